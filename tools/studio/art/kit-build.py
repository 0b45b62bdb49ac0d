#!/usr/bin/python3
"""Kestrava interface kit: draws every kit-* sheet and screen-menu-* mock-up as SVG and PNG into build/sheets.
Needs: python3-fonttools librsvg2-bin fonts-sora fonts-noto-cjk (pngquant makes the PNGs smaller), and the sheets of make_artists.py.
Use:   /usr/bin/python3 kit-build.py            all
       /usr/bin/python3 kit-build.py lobby      one (title title_loading lobby popup_screen messages settings store inventory inventory_card sheet popups icons)
To compose a new mock-up, write a function that joins the parts below (popup, btn, row, gauge, cardS ...) and ends with save().
"""
# ==================== kit
import importlib.util
import math
import random
import re
import shutil
import subprocess
import sys

sys.dont_write_bytecode = True
from artists.cast import CAST
from artists.groups import EMBLEM, GROUP
from folders import SHEETS
from fontTools.pens.svgPathPen import SVGPathPen
from fontTools.ttLib import TTFont
from functools import lru_cache


def lg(id, stops, x1=0, y1=0, x2=0, y2=1, units=None):
    u = f' gradientUnits="{units}"' if units else ""
    return (
        f'<linearGradient id="{id}" x1="{x1}" y1="{y1}" x2="{x2}" y2="{y2}"{u}>'
        + "".join(
            f'<stop offset="{q[0]}" stop-color="{q[1]}"' + (f' stop-opacity="{q[2]}"' if len(q) > 2 else "") + "/>"
            for q in stops
        )
        + "</linearGradient>"
    )


def rg(id, stops, cx=0.5, cy=0.5, r=0.5, units=None):
    u = f' gradientUnits="{units}"' if units else ""
    return (
        f'<radialGradient id="{id}" cx="{cx}" cy="{cy}" r="{r}"{u}>'
        + "".join(
            f'<stop offset="{q[0]}" stop-color="{q[1]}"' + (f' stop-opacity="{q[2]}"' if len(q) > 2 else "") + "/>"
            for q in stops
        )
        + "</radialGradient>"
    )


# ---------- tokens ----------
C = dict(
    deep="#0B0A1C",
    night="#14122B",
    dusk="#221F47",
    raise_="#2B2760",
    line="#3A3670",
    linehi="#5B56A8",
    text="#F5F3FF",
    muted="#A9A5D6",
    faint="#6E69A6",
    pink="#FF4F9A",
    pinkhi="#FF8CBF",
    pinklo="#E02C7D",
    cyan="#35D0FF",
    cyanhi="#9BEBFF",
    cyanlo="#1590D8",
    gold="#FFC94A",
    goldhi="#FFE7A6",
    goldlo="#F1962B",
    green="#4BE39B",
    greenhi="#A5F7CE",
    greenlo="#1DB374",
    red="#FF5D5D",
    redhi="#FF9E94",
    redlo="#DD364F",
    violet="#9B7BFF",
    violethi="#BFAEFF",
    violetlo="#5A3DE0",
    ink="#1C0B30",
)
# Faces are named by family, never by weight: the packaged Sora files carry wrong weight values.
# w=400/700 reading voice (Noto Sans CJK), w=600/800 show voice (Sora)
FF = {
    600: ("/usr/share/fonts/opentype/sora/Sora-SemiBold.otf", "Sora SemiBold"),
    800: ("/usr/share/fonts/opentype/sora/Sora-ExtraBold.otf", "Sora ExtraBold"),
    400: ("/usr/share/fonts/opentype/noto/NotoSansCJK-Regular.ttc", "Noto Sans CJK JP"),
    700: ("/usr/share/fonts/opentype/noto/NotoSansCJK-Bold.ttc", "Noto Sans CJK JP"),
}


@lru_cache(None)
def font(w):
    f = TTFont(FF[w][0], fontNumber=0) if FF[w][0].endswith("ttc") else TTFont(FF[w][0])
    return f, f.getBestCmap(), f["hmtx"], f.getGlyphSet()


def cjk(s):
    return any(ord(c) > 0x2E00 for c in s)


def tw(s, size, w=400, ls=0):
    if cjk(s) and w in (600, 800):
        w = 700
    f, cm, hm, _ = font(w)
    n = 0
    for ch in s:
        g = cm.get(ord(ch))
        n += hm[g][0] if g else 600
    return n * size / 1000 + ls * len(s)


def wrap(s, width, size, w=400):
    out = []
    for para in s.split("\n"):
        cur = ""
        toks = re.findall(r"[\u2e80-\uffef]|[^\s\u2e80-\uffef]+\s*|\s+", para)
        for k in toks:
            if tw((cur + k).rstrip(), size, w) > width and cur:
                out.append(cur.rstrip())
                cur = k
            else:
                cur += k
        out.append(cur.rstrip())
    return out


def ell(s, width, size, w=400):
    if tw(s, size, w) <= width:
        return s
    while s and tw(s.rstrip() + "…", size, w) > width:
        s = s[:-1]
    return s.rstrip() + "…"


def esc(s):
    return str(s).replace("&", "&amp;").replace("<", "&lt;")


def col(c):
    return C.get(c, c)


def f2(v):
    return (f"{v:.2f}").rstrip("0").rstrip(".") if isinstance(v, float) else str(v)


# ---------- defs registry ----------
DEFS = {}


def d(id, s):
    DEFS[id] = s
    return id


def v(id, a, b, c=None):  # vertical gradient
    d(id, lg(id, [(0, a), (1, b)] if c is None else [(0, a), (0.5, b), (1, c)]))


v("g-primary", C["pinkhi"], C["pink"], C["pinklo"])
v("g-second", "#403B7E", "#2C2860")
v("g-danger", C["redhi"], C["red"], C["redlo"])
v("g-gold", C["goldhi"], C["gold"], C["goldlo"])
v("g-cyan", C["cyanhi"], C["cyan"], C["cyanlo"])
v("g-green", C["greenhi"], C["green"], C["greenlo"])
v("g-violet", C["violethi"], C["violet"], C["violetlo"])
v("g-off", "#2A2752", "#252249")
v("g-panel", "#2E2A5C", "#1F1C42")
v("g-panel2", "#262350", "#1B1839")
v("g-inset", "#100E25", "#17142F")
v("g-glass", "#2B2758", "#1A1738")
v("g-popup", "#322D64", "#221E4A", "#1B183C")
d(
    "g-beam",
    lg(
        "g-beam",
        [(0, C["pink"], 0), (0.18, C["pink"], 1), (0.5, C["violet"], 1), (0.82, C["cyan"], 1), (1, C["cyan"], 0)],
        0,
        0,
        1,
        0,
    ),
)
d("g-beaml", lg("g-beaml", [(0, C["pink"], 1), (0.5, C["violet"], 1), (1, C["cyan"], 0)], 0, 0, 1, 0))
d("g-neon", lg("g-neon", [(0, C["pink"]), (0.5, C["violet"]), (1, C["cyan"])], 0, 0, 1, 0))
d(
    "g-prism",
    lg("g-prism", [(0, "#FF7DB5"), (0.3, "#FFD36B"), (0.55, "#6BF0C0"), (0.8, "#55CFFF"), (1, "#A98BFF")], 0, 0, 1, 1),
)
d("g-shine", lg("g-shine", [(0, "#fff", 0.5), (1, "#fff", 0)]))
d("g-edge", lg("g-edge", [(0, "#fff", 0.30), (0.25, "#fff", 0.08), (1, "#fff", 0.03)]))
d("g-toplight", rg("g-toplight", [(0, C["violethi"], 0.34), (1, C["violet"], 0)], 0.5, 0, 0.6))
d("g-logo", lg("g-logo", [(0, "#FFFFFF"), (0.45, "#F1ECFF"), (0.56, "#C9BCFF"), (1, "#9D8BF5")]))


def blur(id, s, x=60):
    d(
        id,
        f'<filter id="{id}" x="-{x}%" y="-{x}%" width="{100+2*x}%" height="{100+2*x}%">'
        f'<feGaussianBlur stdDeviation="{s}"/></filter>',
    )


for n, s, x in (("b1", 1, 30), ("b2", 2, 40), ("b4", 4, 60), ("b8", 8, 90), ("b16", 16, 120), ("b32", 32, 150)):
    blur(n, s, x)


def shadow(id, dy, sd, a, x=40):
    d(
        id,
        f'<filter id="{id}" x="-{x}%" y="-{x}%" width="{100+2*x}%" height="{100+2*x}%">'
        f'<feGaussianBlur in="SourceAlpha" stdDeviation="{sd}"/><feOffset dy="{dy}"/><feComponentTransfer>'
        f'<feFuncA type="linear" slope="{a}"/></feComponentTransfer><feMerge><feMergeNode/>'
        '<feMergeNode in="SourceGraphic"/></feMerge></filter>',
    )


shadow("sh1", 2, 3, 0.45)
shadow("sh2", 6, 10, 0.5)
shadow("sh3", 16, 28, 0.7, 30)


def save(name, w, h, body, title="", scale=1, bg=None, out=SHEETS):
    need = []
    seen = set()

    def scan(s):
        for i in re.findall(r'url\(#([\w-]+)\)|href="#([\w-]+)"', s):
            i = i[0] or i[1]
            if i in DEFS and i not in seen:
                seen.add(i)
                scan(DEFS[i])
                need.append(DEFS[i])

    scan(body)
    s = (
        f'<svg xmlns="http://www.w3.org/2000/svg" xmlns:xlink="http://www.w3.org/1999/xlink" width="{w}" '
        f'height="{h}" viewBox="0 0 {w} {h}" font-family="Noto Sans CJK JP">'
    )
    if title:
        s += f"<title>{esc(title)}</title>"
    s += (
        "<defs>"
        + "".join(need)
        + "</defs>"
        + (f'<rect width="{w}" height="{h}" fill="{bg}"/>' if bg else "")
        + body
        + "</svg>"
    )
    s = re.sub(r'(\d\.\d*?)0+(?=[ ,"MLHVCSQTAZmlhvcsqtaz)\-])', r"\1", s)
    s = re.sub(r'(\d)\.(?=[ ,"MLHVCSQTAZmlhvcsqtaz)\-])', r"\1", s)
    p = f"{out}/{name}.svg"
    open(p, "w").write(s)
    png = f"{out}/{name}.png"
    subprocess.check_call(["rsvg-convert", "-z", str(scale), p, "-o", png])
    if name != "kit-components" and shutil.which("pngquant"):
        subprocess.call(["pngquant", "--speed", "1", "--floyd=0.7", "--force", "-o", png, "256", png])
    return p


# ---------- primitives ----------
def t(x, y, s, size=14, w=400, c="text", a="start", ls=0, op=1, lang="JP", extra=""):
    s = str(s)
    if w in (600, 800) and not cjk(s):
        fam = f' font-family="{FF[w][1]}"'
    else:
        fam = (f' font-family="Noto Sans CJK {lang}"' if lang != "JP" else "") + (
            ' font-weight="700"' if w != 400 else ""
        )
    return (
        f'<text x="{f2(x)}" y="{f2(y)}" font-size="{f2(size)}" fill="{col(c)}"'
        + fam
        + (f' text-anchor="{a}"' if a != "start" else "")
        + (f' letter-spacing="{ls}"' if ls else "")
        + (f' opacity="{op}"' if op != 1 else "")
        + f"{extra}>{esc(s)}</text>"
    )


def para(x, y, lines, size=14, w=400, c="text", a="start", lh=1.5, **k):
    return "".join(t(x, y + i * size * lh, l, size, w, c, a, **k) for i, l in enumerate(lines))


def R(x, y, w, h, r=12, f="none", extra=""):
    return (
        f'<rect x="{f2(x)}" y="{f2(y)}" width="{f2(w)}" height="{f2(h)}"'
        + (f' rx="{f2(r)}"' if r else "")
        + f' fill="{col(f)}"{" "+extra if extra else ""}/>'
    )


def G(s, x=0, y=0, extra=""):
    return f'<g transform="translate({f2(x)},{f2(y)})"{" "+extra if extra else ""}>{s}</g>'


def panel(x, y, w, h, r=12, f="url(#g-panel)", op=1, sh="sh2", line="line", edge=True):
    s = R(x, y, w, h, r, f, (f'filter="url(#{sh})" ' if sh else "") + (f'fill-opacity="{op}"' if op != 1 else ""))
    s += R(x + 0.5, y + 0.5, w - 1, h - 1, r - 0.5, "none", f'stroke="{col(line)}"')
    if edge:
        s += R(x + 1.5, y + 1.5, w - 3, h - 3, r - 1.5, "none", 'stroke="url(#g-edge)"')
    return s


def inset(x, y, w, h, r=12, line="line"):
    return R(x, y, w, h, r, "url(#g-inset)") + R(
        x + 0.5, y + 0.5, w - 1, h - 1, r - 0.5, "none", f'stroke="{col(line)}"'
    )


# ---------- logo ----------
def mark_bars(n=3):
    # seven bars: a hovering kestrel that is also an equaliser (five bars below 24 px)
    spec = {0: (13, 52), 1: (3, 33), 2: (-7, 21), 3: (-13, 8)} if n == 3 else {0: (10, 50), 1: (-2, 32), 2: (-12, 14)}
    st, hw = (11.6, 3.9) if n == 3 else (17, 6)
    o = []
    for i in range(-n, n + 1):
        a, b = spec[abs(i)]
        x = i * st
        k = (-hw * 1.1 if i > 0 else hw * 1.1) if i else 0
        if i == 0:
            o.append(
                f"M{f2(x-hw)},{a-hw*.8} L{f2(x)},{a+1} L{f2(x+hw)},{a-hw*.8} V{f2(b-hw)} L{f2(x)},{b} "
                f"L{f2(x-hw)},{f2(b-hw)} Z"
            )
        else:
            lo = 1.9
            o.append(f"M{f2(x-hw)},{f2(a+k/2)} L{f2(x+hw)},{f2(a-k/2)} V{f2(b-k*lo/2)} L{f2(x-hw)},{f2(b+k*lo/2)} Z")
    return o


def mark(x, y, s=1, f="url(#g-neon)", extra="", n=3):
    return (
        f'<path transform="translate({f2(float(x))},{f2(float(y))}) scale({f2(float(s))})" '
        f'd="{" ".join(mark_bars(n))}" fill="{f}" stroke="{f}" stroke-width="2" stroke-linejoin="round"{extra}/>'
    )


def wordpath(s, w=800, track=60, special=True):
    f, cm, hm, gs = font(w)
    x = 0
    out = []
    for ch in s:
        flip = special and ch == "A"
        g = cm[ord("V" if flip else ch)]
        from fontTools.pens.transformPen import TransformPen

        p = SVGPathPen(gs, lambda n: f2(round(float(n), 1)))
        adv = hm[g][0]
        gs[g].draw(TransformPen(p, (-1, 0, 0, 1, x + adv, -730) if flip else (1, 0, 0, -1, x, 0)))
        out.append(p.getCommands())
        x += adv + track
        if ch in "AV":
            x -= 0
    return " ".join(out), x - track


# ==================== icons
# two-tone icons on a 24 px grid: {a} front plane, {b} back plane (same colour, 45 %)
def st(d, w=2.2, o=""):
    return (
        f'<path d="{d}" fill="none" stroke="@" stroke-width="{w}" stroke-linecap="round" stroke-linejoin="round"{o}/>'
    )


def fi(d, o=""):
    return f'<path d="{d}" fill="@"{o}/>'


B = ' opacity=".45"'


def rr(x, y, w, h, r, o=""):
    return f'<rect x="{x}" y="{y}" width="{w}" height="{h}" rx="{r}" fill="@"{o}/>'


def ci(x, y, r, o=""):
    return f'<circle cx="{x}" cy="{y}" r="{r}" fill="@"{o}/>'


I = {
    "close": st("M6,6 L18,18 M18,6 L6,18", 2.6),
    "back": st("M14.5,5 L7.5,12 L14.5,19", 2.8),
    "next": st("M9.5,5 L16.5,12 L9.5,19", 2.8),
    "up": st("M5,14.5 L12,7.5 L19,14.5", 2.8),
    "down": st("M5,9.5 L12,16.5 L19,9.5", 2.8),
    "check": st("M5,12.5 L10,17.5 L19.5,7", 3),
    "plus": st("M12,5 V19 M5,12 H19", 2.8),
    "minus": st("M5,12 H19", 2.8),
    "menu": st("M4.5,7 H19.5 M4.5,12 H19.5 M4.5,17 H13.5", 2.4),
    "cards": '<rect x="2.500" y="5.500" width="11" height="15" rx="2.500" fill="@" opacity=".45" '
    'transform="rotate(-12 8 13)"/><path d="'
    "M11,3 H19 A2.500,2.500 0 0 1 21.500,5.500 V18.500 A2.500,2.500 0 0 1 19,21 H11 A2.500,2.500 0 0 1 "
    "8.500,18.500 V5.500 A2.500,2.500 0 0 1 11,3 Z M15,7.500 L13.700,10.600 L10.600,11.800 L13.700,13 "
    'L15,16.200 L16.300,13 L19.400,11.800 L16.300,10.600 Z" fill="@" fill-rule="evenodd"/>',
    "mission": rr(4, 3.5, 16, 18, 3, B) + rr(8.5, 1.8, 7, 4, 2) + st("M8,13.5 L11,16.5 L16.5,10", 2.6),
    "store": st("M8,9 V7 A4,4 0 0 1 16,7 V9", 2.2, B)
    + fi(
        "M5.2,8 H18.800 A1.500,1.500 0 0 1 20.300,9.400 L21.200,18.700 A2.500,2.500 0 0 1 18.700,21.500 "
        "H5.300 A2.500,2.500 0 0 1 2.800,18.700 L3.700,9.400 A1.500,1.500 0 0 1 5.200,8 Z M8,12 "
        "A4,4 0 0 0 16,12 H14.200 A2.200,2.200 0 0 1 9.800,12 Z",
        ' fill-rule="evenodd"',
    ),
    "book": fi("M11.200,5.500 C8.500,3.600 5.500,3.300 2.500,4 V18.500 C5.500,17.800 8.500,18.200 11.200,20 Z", B)
    + fi("M12.800,5.500 C15.500,3.600 18.500,3.300 21.500,4 V18.500 C18.500,17.800 15.500,18.200 12.800,20 Z"),
    "gift": rr(3.8, 11.5, 16.4, 10, 2.2, B)
    + fi("M4.500,7 H19.500 A1.800,1.800 0 0 1 21.300,8.800 V10 H2.700 V8.800 A1.800,1.800 0 0 1 4.500,7 Z")
    + rr(10.7, 7, 2.6, 14.5, 0)
    + st(
        "M12,6.800 C9,6.800 6.500,5.500 7.200,3.800 C8,2 11.300,3 12,6.800 C12.700,3 16,2 16.800,3.800 "
        "C17.500,5.500 15,6.800 12,6.800",
        1.900,
    ),
    "mail": rr(2.5, 5, 19, 14.5, 3, B)
    + fi(
        "M3.400,5.900 A3,3 0 0 1 5.500,5 H18.500 A3,3 0 0 1 20.600,5.900 L13.500,12.600 "
        "A2.200,2.200 0 0 1 10.500,12.600 Z"
    ),
    "faders": st("M5.500,4 V20 M12,4 V20 M18.500,4 V20", 2.200, B)
    + rr(2.8, 12.5, 5.4, 4.4, 1.6)
    + rr(9.3, 6, 5.4, 4.4, 1.6)
    + rr(15.8, 13.500, 5.4, 4.4, 1.6),
    "help": ci(12, 12, 10, B)
    + st("M9.300,9.600 A2.800,2.800 0 1 1 13,12.200 C12.300,12.600 12,13 12,13.900", 2.2)
    + ci(12, 17, 1.4),
    "info": ci(12, 12, 10, B) + ci(12, 7.6, 1.5) + st("M12,11.500 V17", 2.6),
    "warn": fi(
        "M12,2.800 C12.900,2.800 13.500,3.300 13.900,4 L22,18.200 C22.800,19.700 21.900,21.200 20.200,21.200 "
        "H3.800 C2.100,21.200 1.200,19.700 2,18.200 L10.100,4 C10.500,3.300 11.100,2.800 12,2.800 Z",
        B,
    )
    + st("M12,8.800 V13.800", 2.6)
    + ci(12, 17.400, 1.5),
    "calendar": rr(3, 5, 18, 16.5, 3, B)
    + fi("M6,4 H18 A3,3 0 0 1 21,7 V9.500 H3 V7 A3,3 0 0 1 6,4 Z")
    + st("M8,2.500 V6 M16,2.500 V6", 2.2)
    + st("M8.500,15.200 L11,17.600 L15.800,12.600", 2.2),
    "horn": fi("M3,9.500 H8 V16 H3.800 A1.800,1.800 0 0 1 2,14.200 V11.300 A1.800,1.800 0 0 1 3.800,9.500 Z", B)
    + fi("M8.800,9.500 L18,4.700 A.9,.9 0 0 1 19.300,5.500 V20 A.9,.9 0 0 1 18,20.800 L8.800,16 Z")
    + st("M22,10.500 V15", 2)
    + st("M5,16.500 L6.300,21", 2.4, B),
    "trophy": fi("M7,3 H17 V10 A5,5 0 0 1 7,10 Z")
    + st(
        "M6.500,5 H3.500 C3.500,8.800 4.700,10.500 7.500,11 M17.500,5 H20.500 C20.500,8.800 19.300,10.500 16.500,11",
        2,
        B,
    )
    + rr(10.8, 14, 2.4, 4, 0, B)
    + rr(7, 18, 10, 3.4, 1.6),
    "crown": fi("M3,7.500 L7.800,11 L12,4 L16.200,11 L21,7.500 L19.200,17 H4.800 Z") + rr(4.8, 18.4, 14.4, 2.8, 1.4, B),
    "ticket": '<g transform="rotate(-14 12 12)">'
    + fi("M3,6.500 H15 V17.500 H3 A1.500,1.500 0 0 1 1.500,16 V14 A2,2 0 0 0 1.500,10 V8 A1.500,1.500 0 0 1 3,6.500 Z")
    + fi(
        "M16.500,6.500 H21 A1.500,1.500 0 0 1 22.500,8 V10 A2,2 0 0 0 22.500,14 V16 "
        "A1.500,1.500 0 0 1 21,17.500 H16.500 Z",
        B,
    )
    + "</g>",
    "pencil": fi("M14.800,5.200 L18.800,9.200 L8.500,19.500 L3.500,20.500 L4.500,15.500 Z")
    + fi("M16,4 L17.200,2.800 A2,2 0 0 1 20,2.800 L21.200,4 A2,2 0 0 1 21.200,6.800 L20,8 Z", B),
    "image": rr(2.5, 4, 19, 16, 3, B)
    + fi(
        "M4,18.500 L9.300,11 A1,1 0 0 1 10.900,11 L14,15 L15.400,13.400 A1,1 0 0 1 16.900,13.400 L20,17 "
        "V17.500 A1.500,1.500 0 0 1 18.500,19 H5 Z"
    )
    + ci(16.5, 8.6, 1.9),
    "lock": st("M8,10.500 V7.500 A4,4 0 0 1 16,7.500 V10.500", 2.4, B)
    + fi(
        "M6.500,10 H17.500 A2.500,2.500 0 0 1 20,12.500 V19 A2.500,2.500 0 0 1 17.500,21.500 H6.500 "
        "A2.500,2.500 0 0 1 4,19 V12.500 A2.500,2.500 0 0 1 6.500,10 Z M12,13.500 "
        "A1.700,1.700 0 0 0 11,16.500 V18.300 H13 V16.500 A1.700,1.700 0 0 0 12,13.500 Z",
        ' fill-rule="evenodd"',
    ),
    "sort": st("M7,4.500 V19 M3.500,15.500 L7,19 L10.500,15.500", 2.2)
    + st("M13.500,6 H21 M13.500,11.500 H19 M13.500,17 H16.500", 2.2, B),
    "wand": st("M4,20 L14,10", 2.8)
    + fi("M16.500,2 L17.600,5.400 L21,6.500 L17.600,7.600 L16.500,11 L15.400,7.600 L12,6.500 L15.400,5.400 Z")
    + fi(
        "M19.500,13 L20.200,15.300 L22.500,16 L20.200,16.700 L19.500,19 L18.800,16.700 L16.500,16 "
        "L18.800,15.300 Z M7.500,3.500 L8.100,5.400 L10,6 L8.100,6.600 L7.500,8.500 L6.900,6.600 L5,6 "
        "L6.900,5.400 Z",
        B,
    ),
    "eject": rr(4, 3, 16, 12.5, 2.8, B) + st("M12,8 V21 M8,17.500 L12,21.500 L16,17.500", 2.4),
    "trash": rr(5.5, 8, 13, 13.5, 2.6, B)
    + rr(3.5, 4.8, 17, 2.8, 1.4)
    + rr(9, 2.5, 6, 3.4, 1.5)
    + st("M10,12 V17.500 M14,12 V17.500", 1.9),
    "tag": fi(
        "M3,5 A2,2 0 0 1 5,3 H11.500 L21,12.500 A2,2 0 0 1 21,15.300 L15.300,21 A2,2 0 0 1 12.500,21 "
        "L3,11.500 Z M7.800,6 A1.800,1.800 0 1 0 7.810,6 Z",
        ' fill-rule="evenodd"',
    ),
    "volume": fi("M3,9 H7 L12.500,4.600 V19.400 L7,15 H3 Z")
    + st("M16,8.500 A5,5 0 0 1 16,15.500 M18.700,5.600 A9,9 0 0 1 18.700,18.400", 2.2, B),
    "note": ci(7, 17.6, 3.4)
    + ci(17.4, 15.6, 3.4)
    + st("M9.300,17.500 V6 L19.700,4 V15.500", 2.2)
    + fi("M9,5.200 L20,3 V7.500 L9,9.700 Z", B),
    "phones": st("M4,14.500 V12 A8,8 0 0 1 20,12 V14.500", 2.4, B) + rr(2.5, 13, 5.5, 8, 2.5) + rr(16, 13, 5.5, 8, 2.5),
    "monitor": rr(2.5, 3.5, 19, 13.5, 2.8, B)
    + rr(10, 17, 4, 3, 0)
    + rr(7, 19.3, 10, 2.4, 1.2)
    + fi("M10,7.300 L15,10.200 L10,13.100 Z"),
    "globe": ci(12, 12, 9.8, B)
    + st("M12,2.500 C7.500,8 7.500,16 12,21.500 C16.500,16 16.500,8 12,2.500 Z M2.700,12 H21.300", 1.7),
    "doc": fi(
        "M6.500,2.500 H14 L19.500,8 V19 A2.500,2.500 0 0 1 17,21.500 H6.500 A2.500,2.500 0 0 1 4,19 V5 "
        "A2.500,2.500 0 0 1 6.500,2.500 Z",
        B,
    )
    + st("M8,12 H15.500 M8,16.500 H13", 2.2),
    "life": ci(12, 12, 10, B)
    + st("M12,2.800 A9.200,9.200 0 0 1 21.200,12 M12,21.200 A9.200,9.200 0 0 1 2.800,12", 2.2)
    + ci(12, 12, 3.6),
    "clock": ci(12, 12, 10, B) + st("M12,6.500 V12 L15.800,14.200", 2.4),
    "play": fi(
        "M7,4.600 C7,3.300 8.400,2.600 9.500,3.300 L20,10.400 C21.200,11.200 21.200,12.800 20,13.600 "
        "L9.500,20.700 C8.400,21.400 7,20.700 7,19.400 Z"
    ),
    "pause": fi(
        "M6,5 C6,4.1 6.7,3.4 7.6,3.4 H8.4 C9.3,3.4 10,4.1 10,5 V19 C10,19.9 9.3,20.6 8.4,20.6 H7.6 "
        "C6.7,20.6 6,19.9 6,19 Z M14,5 C14,4.1 14.7,3.4 15.6,3.4 H16.4 C17.3,3.4 18,4.1 18,5 V19 "
        "C18,19.9 17.3,20.6 16.4,20.6 H15.6 C14.7,20.6 14,19.9 14,19 Z"
    ),
    "star": fi(
        "M12,2.500 L14.900,8.700 L21.600,9.500 L16.600,14.100 L18,20.800 L12,17.400 L6,20.800 L7.400,14.100 "
        "L2.400,9.500 L9.100,8.700 Z"
    ),
    "spark": fi("M12,2 L14,10 L22,12 L14,14 L12,22 L10,14 L2,12 L10,10 Z"),
    "swap": st("M4,8.500 H18 M14.500,4.500 L18.500,8.500 L14.500,12.500", 2.3)
    + st("M20,16 H6 M9.500,12.500 L5.500,16 L9.500,20", 2.3, B),
    "people": ci(8.5, 8, 3.7)
    + fi("M2,19.500 A6.500,6.500 0 0 1 15,19.500 Z")
    + ci(16.8, 8.8, 2.9, B)
    + fi("M16.600,19.500 H22.200 A5.600,5.600 0 0 0 15.200,13.700 A8,8 0 0 1 16.600,19.500 Z", B),
    "search": ci(10.5, 10.5, 7.5, B) + st("M10.500,4 A6.500,6.500 0 1 1 10.490,4 M15.500,15.500 L20.500,20.500", 2.4),
    "chart": rr(3, 12, 4.6, 9, 1.6, B) + rr(9.7, 7.5, 4.6, 13.5, 1.6) + rr(16.4, 3, 4.6, 18, 1.6, B),
    "film": rr(2.5, 4, 19, 16, 3, B) + fi("M10,8.300 L16,12 L10,15.700 Z"),
    "heart": fi(
        "M12,20.500 C5,15.500 2.500,12 2.500,8.500 A5,5 0 0 1 12,6.500 A5,5 0 0 1 21.500,8.500 "
        "C21.500,12 19,15.500 12,20.500 Z"
    ),
    "power": fi("M13.500,2 L4.500,13.500 H10.500 L9.500,22 L19.500,9.800 H13 Z"),
}


def ic(n, x, y, s=24, c="text", op=1):
    k = s / 24
    return (
        f'<g transform="translate({f2(float(x))},{f2(float(y))}) '
        f'scale({f2(float(k)) if k!=1 else 1})"{f" opacity=%s%s%s"%(chr(34),op,chr(34)) if op!=1 else ""}>'
        + I[n].replace("@", col(c))
        + "</g>"
    )


# currency: full colour, 32 px grid
d("c-dia", lg("c-dia", [(0, "#D9FBFF"), (0.4, "#4FD6FF"), (1, "#1A6FE8")], 0, 0, 0.5, 1))
d("c-dia2", lg("c-dia2", [(0, "#8BF0FF"), (1, "#2A8BF5")]))
d("c-rp", lg("c-rp", [(0, "#D9B8FF"), (0.45, "#9A63FF"), (1, "#5B2BD6")], 0.2, 0, 0.7, 1))
d("c-hp", lg("c-hp", [(0, "#C5FFDF"), (0.45, "#4BE39B"), (1, "#12976B")], 0.2, 0, 0.7, 1))
d("c-coin", lg("c-coin", [(0, "#FFF0B8"), (0.45, "#FFC94A"), (1, "#E57F1E")], 0.2, 0, 0.7, 1))
d("c-mic", lg("c-mic", [(0, "#FFC3DC"), (0.5, "#FF4F9A"), (1, "#B81765")], 0, 0, 1, 1))
d("c-mich", lg("c-mich", [(0, "#FFFFFF"), (0.5, "#CFCBF3"), (1, "#7C76B8")], 0, 0, 0.8, 1))
CUR = {
    "diamond": '<path d="M9,4.500 H23 L30,13 L16,29 L2,13 Z" fill="url(#c-dia)" stroke="#0E3F9E" stroke-width="1.200" '
    'stroke-linejoin="round"/><path d="M9,4.500 L11,13 L16,4.500 L21,13 L23,4.500 Z" fill="#fff" '
    'opacity=".55"/><path d="M2,13 H11 L16,29 Z" fill="#fff" opacity=".22"/><path d="'
    'M11,13 H21 L16,29 Z" fill="#BFF6FF" opacity=".45"/><path d="'
    'M21,13 H30 L16,29 Z" fill="#0B3FB0" opacity=".28"/><path d="'
    'M9,5.200 H16" stroke="#fff" stroke-width="1.400" stroke-linecap="round"/>',
    "rp": '<path d="M16,2 L27.500,8.600 A2,2 0 0 1 28.500,10.300 V21.700 A2,2 0 0 1 27.500,23.400 L17,29.500 A2,2 '
    '0 0 1 15,29.500 L4.500,23.400 A2,2 0 0 1 3.500,21.700 V10.300 A2,2 0 0 1 4.500,8.600 Z" '
    'fill="url(#c-rp)" stroke="#38128F" stroke-width="1.200" stroke-linejoin="round"/><path d="'
    'M16,3.600 L26.800,9.800 V12 C20,8 12,8 5.200,12 V9.800 Z" fill="#fff" opacity=".35"/>'
    '<ellipse cx="12.800" cy="21" rx="3.900" ry="3.100" transform="rotate(-18 12.800 21)" fill="#fff"/>'
    '<path d="M15.300,20.500 V9 C17,12 21.500,11.800 20.800,17" fill="none" stroke="#fff" '
    'stroke-width="2.300" stroke-linecap="round" stroke-linejoin="round"/>',
    "headphone": '<path d="M5,19 V16 A11,11 0 0 1 27,16 V19" fill="none" stroke="#0A5'
    'C43" stroke-width="5.800" stroke-linecap="round"/><path d="'
    'M5,19 V16 A11,11 0 0 1 27,16 V19" fill="none" stroke="url(#c-hp)" stroke-width="3.600" '
    'stroke-linecap="round"/><path d="M7,12.500 A10,10 0 0 1 14,6" fill="none" stroke="#fff" '
    'stroke-width="1.300" stroke-linecap="round" opacity=".8"/>'
    '<rect x="2" y="16.500" width="9" height="12.500" rx="4" fill="url(#c-hp)" stroke="#0A5'
    'C43" stroke-width="1.200"/><rect x="21" y="16.500" width="9" height="12.500" rx="4" fill="url(#c-hp)" '
    'stroke="#0A5C43" stroke-width="1.200"/><path d="'
    'M4.600,19.500 V23 M23.600,19.500 V23" stroke="#fff" stroke-width="1.600" stroke-linecap="round" '
    'opacity=".85"/>',
    "coin": '<circle cx="16" cy="16" r="13.500" fill="url(#c-coin)" stroke="#8A3E08" stroke-width="1.200"/>'
    '<circle cx="16" cy="16" r="10" fill="#F2A02E" stroke="#FFE9A8" stroke-width="1.200"/><path d="'
    "M9.500,11.500 L12,13.500 V18 L9.500,15.500 Z M12.900,13.300 L15.200,15.300 V24 L12.900,20.500 Z "
    'M22.500,11.500 L20,13.500 V18 L22.500,15.500 Z M19.100,13.300 L16.800,15.300 V24 L19.100,20.500 Z" '
    'fill="#FFF6D6"/><path d="M6,11 A11.500,11.500 0 0 1 14,4.800" fill="none" stroke="#fff" '
    'stroke-width="1.600" stroke-linecap="round" opacity=".85"/>',
    "mic": '<g transform="rotate(42 16 16)"><path d="'
    "M12.300,14 H19.700 L18.200,29.500 A1.500,1.500 0 0 1 16.700,31 H15.300 A1.500,1.500 0 0 1 13.800,29.500 "
    'Z" fill="url(#c-mic)" stroke="#7A0C42" stroke-width="1.200" stroke-linejoin="round"/><path d="'
    'M14.300,16 L15,28" stroke="#fff" stroke-width="1.300" stroke-linecap="round" opacity=".6"/>'
    '<circle cx="16" cy="7.500" r="7" fill="url(#c-mich)" stroke="#3B3670" stroke-width="1.200"/><path d="'
    'M10.500,5 H21.500 M9.300,8.500 H22.700 M13,1.500 V13 M18.500,1.500 V13" stroke="#5E589C" '
    'stroke-width=".9" opacity=".55"/><rect x="10.800" y="12.600" width="10.400" height="3" rx="1.500" '
    'fill="#FFC94A" stroke="#8A3E08" stroke-width=".8"/></g>',
}


def cur(n, x, y, s=24):
    return f'<g transform="translate({f2(float(x))},{f2(float(y))}) scale({f2(s/32)})">{CUR[n]}</g>'


# group emblems: 40 x 40 marks, origin in the centre, one colour
EM = EMBLEM
GN = {k: v["name"] for k, v in GROUP.items()}


def em(n, x, y, s=48, c=None, op=1):
    k = s / 42
    return (
        f'<g transform="translate({f2(float(x+s/2))},{f2(float(y+s/2))}) '
        f'scale({f2(float(k))})"{f" opacity=%s%s%s"%(chr(34),op,chr(34)) if op!=1 else ""}>'
        + EM[n].replace("currentColor", col(c or GROUP[n]["colour"]))
        + "</g>"
    )


# ==================== cards
# card faces: same drawing as the card-* sheets; portraits are cut from card-portraits.png
ARTISTS = {p["id"]: p for p in CAST}
ART_GROUP = {k: p["group"] for k, p in ARTISTS.items()}
for i, p in enumerate(CAST):
    # sheet layout: 6 columns, 226 x 318 portraits, 20 gap, 34 label
    px, py = 20 + i % 6 * 246, 20 + i // 6 * 372
    d(
        "p-" + p["id"],
        f'<g id="p-{p["id"]}"><svg width="226" height="318" viewBox="{px} {py} 226 318">'
        '<image href="card-portraits.png" width="1496" height="2412"/></svg></g>',
    )
RAMP = {
    "C": ("#E6E4FA", "#A9A5D6", "#7A76AB", "#2E2B53"),
    "B": ("#D2FFE8", "#4BE39B", "#30AE79", "#10483C"),
    "A": ("#D6F6FF", "#35D0FF", "#1565A8", "#103C69"),
    "S": ("#FFF3C8", "#FFC94A", "#A8641A", "#613C1B"),
    "R": ("#FFE6F4", "#FF6FB8", "#492C91", "#3F277F"),
}
for g, (l, m, k, n) in RAMP.items():
    e = l if g == "S" else m
    st_ = (
        [(0, "#FF4F9A"), (0.28, "#FFC94A"), (0.5, "#F5F3FF"), (0.72, "#35D0FF"), (1, "#9B7BFF")]
        if g == "R"
        else [(0, l), (0.3, m), (0.62, k), (0.8, m), (1, e)]
    )
    d("gr-" + g, lg("gr-" + g, st_, 0, 0, 1, 1))
    d("gl-" + g, lg("gl-" + g, st_, 0, 0, 1, 0))
    d("gs-" + g, lg("gs-" + g, [(0, l), (1, m)]))
    d("gc-" + g, lg("gc-" + g, [(0, "#0B0A1C", 0), (0.55, n, 0.86), (1, "#0F0D22", 0.97)]))
for s_, w_, h_, r_ in (("L", 226, 318, 12), ("S", 92, 130, 8)):
    d("cc" + s_, f'<clipPath id="cc{s_}"><rect width="{w_}" height="{h_}" rx="{r_}"/></clipPath>')
d("gloss2", lg("gloss2", [(0, "#fff", 0.28), (0.5, "#fff", 0.05), (1, "#fff", 0.16)]))


def star5(x, y, r, f, op=1):
    p = " ".join(
        f"{x+(r if i%2==0 else r*.5)*math.sin(i*math.pi/5):.1f},{y-(r if i%2==0 else r*.5)*math.cos(i*math.pi/5):.1f}"
        for i in range(10)
    )
    return f'<polygon points="{p}" fill="{f}"' + (f' opacity="{op}"' if op != 1 else "") + "/>"


def shield(x, y, g, s=1.0):
    l, m, k, n = RAMP[g]
    return (
        f'<g transform="translate({f2(float(x))},{f2(float(y))}) scale({f2(float(s))})"><path d="'
        f'M0,0 H40 V30 L20,49 L0,30 Z" fill="url(#gr-{g})" stroke="#0B0'
        'A1C" stroke-width="2.200" stroke-linejoin="round"/><path d="'
        f'M5,5 H35 V28 L20,42 L5,28 Z" fill="{n}"/>' + t(20, 29, g, 24, 800, l, "middle") + "</g>"
    )


def feathers(g, s):
    l = RAMP[g][0]
    o = ""
    for i in range("CBASR".index(g)):
        a = 30 + i * 15
        h = 8.5 - i * 1.2
        o += f"M{a},{-h/2:.1f} h12 l-4,{h:.1f} h-12 Z M{-h/2:.1f},{a+4} v12 l{h:.1f},-4 v-12 Z "
    return (
        f'<path transform="scale({s})" d="{o}" fill="{l}" stroke="#0B0'
        'A1C" stroke-width="1.200" stroke-linejoin="round"/>'
        if o
        else ""
    )


def frameL(g):
    w = {"C": 4, "B": 5, "A": 6, "S": 7, "R": 7.5}[g]
    l = RAMP[g][0]
    o = f'<g clip-path="url(#ccL)"><rect y="190" width="226" height="128" fill="url(#gc-{g})"/>'
    if g in "SR":
        o += (
            '<path d="M128,0 H182 L40,318 H-14 Z" fill="url(#gloss2)"/><path d="'
            'M196,0 H208 L66,318 H54 Z" fill="#fff" opacity=".14"/>'
        )
    if g == "R":
        r = random.Random(3)
        q = ""
        for _ in range(14):
            x, y, z = r.choice([r.randint(14, 48), r.randint(180, 212)]), r.randint(56, 236), r.randint(4, 8)
            q += (
                f"M{x},{y-z} L{x+z*.12:.1f},{y-z*.12:.1f} L{x+z},{y} L{x+z*.12:.1f},{y+z*.12:.1f} L{x},{y+z} "
                f"L{x-z*.12:.1f},{y+z*.12:.1f} L{x-z},{y} L{x-z*.12:.1f},{y-z*.12:.1f} Z "
            )
        o += f'<path d="{q}" fill="#fff" opacity=".75"/>'
    o += f'<path d="M0,261 L226,251 V252.600 L0,262.600 Z" fill="url(#gl-{g})"/></g>'
    o += (
        f'<rect x="-1.500" y="-1.500" width="229" height="321" rx="13.500" fill="none" stroke="url(#gr-{g})" '
        f'stroke-width="{w}"/><rect x="{w/2+.5}" y="{w/2+.5}" width="{225-w}" height="{317-w}" rx="10" '
        'fill="none" stroke="#0B0A1C" stroke-width="1.400" opacity=".55"/>'
    )
    if g in "ASR":
        o += f'<rect x="5.500" y="5.500" width="215" height="307" rx="8" fill="none" stroke="{l}" opacity=".5"/>'
    o += feathers(g, 1)
    if g in "SR":
        o += (
            f'<path d="M59,320.500 L77,313 H149 L167,320.500 L113,329 Z" fill="url(#gl-{g})" stroke="#0B0'
            'A1C" stroke-width="1.600" stroke-linejoin="round"/><path d="'
            f'M113,311 l6,6 l-6,6 l-6,-6 Z" fill="{l}" stroke="#0B0A1C" stroke-width="1.200"/>'
        )
    return o + shield(-5, -6, g)


def frameS(g):
    w = {"C": 2.6, "B": 3, "A": 3.4, "S": 3.8, "R": 4}[g]
    o = (
        f'<g clip-path="url(#ccS)"><rect y="86" width="92" height="44" fill="url(#gc-{g})"/>'
        + ('<path d="M52,0 H74 L16,130 H-6 Z" fill="#fff" opacity=".14"/>' if g in "SR" else "")
        + "</g>"
    )
    o += (
        f'<rect x="-.8" y="-.8" width="93.600" height="131.600" rx="8.800" fill="none" stroke="url(#gr-{g})" '
        f'stroke-width="{w}"/><rect x="1.600" y="1.600" width="88.800" height="126.800" rx="6.600" fill="none" '
        'stroke="#0B0A1C" opacity=".5"/>'
    )
    return o + feathers(g, 0.5) + shield(-1.4, -1.44, g, 0.52)


for g in RAMP:
    d("fL-" + g, f'<g id="fL-{g}">{frameL(g)}</g>')
    d("fS-" + g, f'<g id="fS-{g}">{frameS(g)}</g>')


def stars(x, y, level, g, r, gap):
    return "".join(
        star5(
            x + i * gap,
            y,
            r if i < level else r * 0.78,
            f"url(#gs-{g})" if i < level else "#fff",
            1 if i < level else 0.2,
        )
        for i in range(5)
    )


def cardL(x, y, n, g="S", level=3, theme="", s=1.0, name=True, sh=True, extra="", gp=None):
    gp = ART_GROUP[n]
    l, m = RAMP[g][:2]
    o = f'<g transform="translate({f2(float(x))},{f2(float(y))}) scale({f2(s)})">'
    if sh:
        if g in "SR":
            o += (
                f'<rect x="-4" y="-4" width="234" height="326" rx="17" fill="none" stroke="url(#gr-{g})" '
                'stroke-width="12" filter="url(#b8)" opacity=".6"/>'
            )
        o += '<rect x="-4" y="4" width="234" height="324" rx="18" fill="#0B0A1C" opacity=".5" filter="url(#b4)"/>'
    o += f'<g clip-path="url(#ccL)"><use href="#p-{n}"/></g><use href="#fL-{g}"/>'
    o += (
        '<circle cx="29" cy="284" r="17.500" fill="#0B0A1C" opacity=".85"/>'
        f'<circle cx="29" cy="284" r="17.500" fill="none" stroke="{m}" stroke-width="2"/>' + em(gp, 17.5, 272.5, 23, l)
    )
    o += t(54, 286, ARTISTS[n]["name"], 19, 800) + (t(54, 244, theme.upper(), 9.5, 600, l, ls=1.4) if theme else "")
    if g == "R":
        o += t(54, 305, "LV", 10, 600, l, ls=1) + t(72, 306, level, 16, 800)
    else:
        o += stars(60, 302, level, g, 6.5, 14.2)
    return o + extra + "</g>"


def cardS(x, y, n, g="A", level=3, mark_=None, s=1.0, sh=True, gray=False, sel=False, gp=None):
    o = f'<g transform="translate({f2(float(x))},{f2(float(y))})' + (f" scale({f2(s)})" if s != 1 else "") + '">'
    if sel:
        o += (
            f'<rect x="-7" y="-7" width="106" height="144" rx="14" fill="{C["cyan"]}" opacity=".6" '
            'filter="url(#b4)"/><rect x="-6" y="-6" width="104" height="142" rx="13" fill="none" '
            f'stroke="{C["cyan"]}" stroke-width="3"/>'
        )
    elif sh:
        o += '<rect x="-1" y="3" width="94" height="131" rx="9" fill="#05030F" opacity=".5" filter="url(#b4)"/>'
    o += (
        f'<g clip-path="url(#ccS)"{f" opacity={chr(34)}.4{chr(34)}" if gray else ""}>'
        f'<use href="#p-{n}" transform="scale(.4088)"/></g>'
    )
    o += f'<g{f" opacity={chr(34)}.5{chr(34)}" if gray else ""}><use href="#fS-{g}"/>'
    if g == "R":
        o += (
            '<path d="M31,111 h30 l5,7 l-5,7 h-30 l-5,-7 Z" fill="#492'
            f'C91" stroke="{RAMP["R"][0]}" stroke-width="1.200"/>' + t(46, 122.5, level, 12.5, 800, a="middle")
        )
    else:
        o += stars(19.2, 118.6, level, g, 5.2, 13.4)
    o += "</g>"
    if mark_:
        o += smark(84, 10, mark_)
    return o + "</g>"


def smark(x, y, m, r=10.5):
    f = {"equip": C["pink"], "lock": "#7A76AB", "new": C["gold"], "material": C["green"]}[m]
    o = f'<circle cx="{x}" cy="{y}" r="{r+1.6}" fill="#0B0A1C"/><circle cx="{x}" cy="{y}" r="{r}" fill="{f}"/>'
    if m == "new":
        return o + t(x, y + 4.7, "N", 13.1, 800, "#3A2400", "middle")
    if m == "material":
        return (
            o + f'<path d="M{x},{y-6} l5,6 l-5,6 l-5,-6 Z" fill="#07301F"/><path d="'
            f'M{x},{y-6} v12" stroke="{f}" stroke-width="1.500"/>'
        )
    return o + ic({"equip": "check", "lock": "lock"}[m], x - 6.5, y - 6.5, 13, "#fff")


def slotS(x, y, s=1.0, g="aurora"):
    return (
        f'<g transform="translate({f2(float(x))},{f2(float(y))}) scale({f2(s)})">'
        '<rect width="92" height="130" rx="8" fill="url(#g-inset)"/>'
        f'<rect x="1" y="1" width="90" height="128" rx="7" fill="none" stroke="{C["line"]}" stroke-width="2" '
        'stroke-dasharray="7 5"/>' + em(g, 26, 32, 40, "line") + ic("plus", 35, 86, 22, "faint") + "</g>"
    )


def grade_tag(x, y, g, s=1.0):
    return shield(x, y, g, s * 0.62)


# group colours for packs, banners and pickers: dark, main, light, accent
GP = {k: (v_["skies"][0][0], v_["skies"][0][1], v_["skies"][0][2], v_["colour"]) for k, v_ in GROUP.items()}
for g, (a, b, c, l) in GP.items():
    d("cb-" + g, lg("cb-" + g, [(0, a), (0.55, b), (1, c)], 0, 0, 0.5, 1))

# ==================== ui
KF = {
    "primary": "g-primary",
    "danger": "g-danger",
    "gold": "g-gold",
    "cyan": "g-cyan",
    "green": "g-green",
    "second": "g-second",
}
GLOW = {"primary": C["pink"], "danger": C["red"], "gold": C["gold"], "cyan": C["cyan"], "green": C["green"]}
v("g-primary-d", C["pinklo"], "#F7478F")
v("g-danger-d", C["redlo"], "#F45560")
v("g-gold-d", C["goldlo"], "#F9BC42")
v("g-cyan-d", C["cyanlo"], "#2FC0F2")
v("g-green-d", C["greenlo"], "#42D28D")
v("g-second-d", "#231F4E", "#37326F")
SZ = {"L": (56, 18, 800, 28, 12), "M": (48, 16, 600, 22, 12), "S": (36, 13, 600, 18, 8)}


def btn(x, y, w, label="", kind="primary", size="M", icon=None, state="normal", cur_=None, sub=None, cut=False):
    h, fs, fw, isz, r = SZ[size]
    o = ""
    bright = kind != "second" and state != "off"
    f = "g-off" if state == "off" else KF[kind]
    dy = 1 if state == "down" else 0
    if state != "off":
        if bright and state != "down":
            o += R(
                x + 6,
                y + 8,
                w - 12,
                h - 4,
                r,
                GLOW[kind],
                f'filter="url(#b8)" opacity="{.62 if state=="hover" else .38}"',
            )
        elif not bright:
            o += R(x + 2, y + 4, w - 4, h, r, "#05030F", 'filter="url(#b4)" opacity=".4"')
    o += R(x, y + dy, w, h, r, f'url(#{f}{"-d" if state=="down" else ""})')
    if state == "off":
        o += R(x + 0.5, y + 0.5, w - 1, h - 1, r - 0.5, "none", f'stroke="{C["line"]}"')
    elif bright:
        if state != "down":
            o += R(x + 1, y + 1, w - 2, h / 2, r - 1, "url(#g-shine)", 'opacity=".55"')
        o += R(
            x + 0.75,
            y + 0.75 + dy,
            w - 1.5,
            h - 1.5,
            r - 0.75,
            "none",
            'stroke="#fff" stroke-opacity=".38" stroke-width="1.500"',
        )
    else:
        o += R(x + 0.5, y + 0.5 + dy, w - 1, h - 1, r - 0.5, "none", f'stroke="{C["linehi"]}"') + R(
            x + 1.5, y + 1.5 + dy, w - 3, h - 3, r - 1.5, "none", 'stroke="url(#g-edge)"'
        )
    if state == "hover":
        o += R(x, y, w, h, r, "#fff" if bright else C["violet"], 'opacity=".2"')
    if state == "focus":
        o += R(x - 4, y - 4, w + 8, h + 8, r + 4, "none", f'stroke="{C["cyan"]}" stroke-width="2"')
    c = "faint" if state == "off" else "ink" if bright else "text"
    gap = 8
    iw = (isz + (gap if label else 0)) if icon or cur_ else 0
    fs2 = fs
    while label and tw(label, fs2, fw) + iw > w - 24 and fs2 > fs * 0.78:
        fs2 -= 0.5
    lab = ell(label, w - 24 - iw, fs2, fw) if label else ""
    tot = iw + (tw(lab, fs2, fw) if lab else 0)
    sx = x + (w - tot) / 2
    cy = y + dy + h / 2
    if icon:
        o += ic(icon, sx, cy - isz / 2, isz, c)
    if cur_:
        o += (
            f'<g{f" opacity={chr(34)}.4{chr(34)}" if state=="off" else ""}>' + cur(cur_, sx, cy - isz / 2, isz) + "</g>"
        )
    if lab:
        o += t(sx + iw, cy + fs2 * 0.36 - (7 if sub else 0), lab, fs2, fw, c)
    if sub:
        o += t(x + w / 2, cy + 17, sub, 12, 400, c, "middle")
    return o


def icbtn(x, y, icon, s=40, kind="second", state="normal", c="text", new=False):
    r = 12 if s >= 40 else 8
    o = ""
    if kind == "second":
        f = {"off": "g-off"}.get(state, "g-second")
        o += (
            R(x, y + 2, s, s, r, "#05030F", 'filter="url(#b4)" opacity=".4"')
            + R(x, y, s, s, r, f'url(#{f}{"-d" if state=="down" else ""})')
            + R(
                x + 0.5,
                y + 0.5,
                s - 1,
                s - 1,
                r - 0.5,
                "none",
                f'stroke="{C["linehi"] if state!="off" else C["line"]}"',
            )
            + (R(x + 1.5, y + 1.5, s - 3, s - 3, r - 1.5, "none", 'stroke="url(#g-edge)"') if state != "off" else "")
        )
    else:
        o += btn(x, y, s, "", kind, "M")
    if state == "hover":
        o += R(x, y, s, s, r, C["violet"], 'opacity=".2"')
    if state == "off":
        c = "faint"
    i = round(s * 0.5)
    o += ic(icon, x + (s - i) / 2, y + (s - i) / 2, i, c)
    if new:
        o += dot(x + s - 3, y + 3)
    return o


def dot(x, y, r=6):
    return (
        f'<circle cx="{f2(float(x))}" cy="{f2(float(y))}" r="{r+2}" fill="{C["night"]}"/>'
        f'<circle cx="{f2(float(x))}" cy="{f2(float(y))}" r="{r}" fill="url(#g-primary)"/>'
        f'<circle cx="{f2(float(x))-0 if 0 else f2(float(x)-1.5)}" cy="{f2(float(y)-1.8)}" r="{r*.3:.1f}" '
        'fill="#fff" opacity=".8"/>'
    )


def badge(x, y, s="NEW", kind="primary", fs=11, a="start"):
    # slanted celebration badge
    w = tw(s, fs, 800) + 18
    h = fs + 9
    if a == "end":
        x -= w
    if a == "middle":
        x -= w / 2
    k = h * 0.25
    return (
        f'<path d="M{f2(x+k+2)},{f2(float(y))} H{f2(x+w-2)} Q{f2(x+w+1)},{f2(float(y))} {f2(x+w)},{f2(y+3.0)} '
        f"L{f2(x+w-k+.5)},{f2(y+h-3.0)} Q{f2(x+w-k-.5)},{f2(float(y+h))} {f2(x+w-k-3)},{f2(float(y+h))} "
        f"H{f2(x+2)} Q{f2(x-1)},{f2(float(y+h))} {f2(float(x))},{f2(y+h-3.0)} L{f2(x+k-.5)},{f2(y+3.0)} "
        f'Q{f2(x+k+.5)},{f2(float(y))} {f2(x+k+3)},{f2(float(y))} Z" fill="url(#{KF[kind]})"/>'
        + t(x + w / 2, y + h / 2 + fs * 0.365, s, fs, 800, "ink", "middle")
    )


def count(x, y, n):
    w = max(20, tw(n, 11, 600) + 12)
    return (
        R(x - w / 2, y - 10, w, 20, 10, C["night"])
        + R(x - w / 2 + 2, y - 8, w - 4, 16, 8, "url(#g-primary)")
        + t(x, y + 4, n, 11, 600, "ink", "middle")
    )


def chip(x, y, c, val, w=None, plus=True, h=36, sub=None, full=False):
    fs = 15
    vw = tw(val, fs, 600)
    w = w or round(h + vw + (h + 6 if plus else 16) + (tw(sub, 12, 600) + 22 if sub else 0))
    o = R(x, y, w, h, h / 2, "#0B0A1C", 'fill-opacity=".62"') + R(
        x + 0.5, y + 0.5, w - 1, h - 1, h / 2 - 0.5, "none", f'stroke="{C["line"]}"'
    )
    o += cur(c, x + 4, y + 3, h - 6)
    tx = x + w - (h - 6 if plus else 14)
    if sub:
        sw = tw(sub, 12, 600) + 14
        o += (
            t(x + h + 5, y + h / 2 + 5.3, val, fs, 600)
            + R(x + h + vw + 12, y + h / 2 - 10, sw, 20, 10, C["line"] if not full else "url(#g-green)")
            + t(x + h + vw + 12 + sw / 2, y + h / 2 + 4.3, sub, 12, 600, "text" if not full else "ink", "middle")
        )
    else:
        o += t(tx - 8 if plus else tx, y + h / 2 + 5.3, val, fs, 600, a="end")
    if plus:
        o += (
            f'<circle cx="{f2(x+w-h/2)}" cy="{f2(y+h/2)}" r="{h/2-6:.0f}" fill="url(#g-second)" '
            f'stroke="{C["linehi"]}"/>' + ic("plus", x + w - h / 2 - 7, y + h / 2 - 7, 14, "cyan")
        )
    return o


def tab(x, y, w, label, on=False, icon=None, new=False, h=40):
    o = ""
    if on:
        o += (
            R(x + 4, y + 6, w - 8, h - 4, 12, C["cyan"], 'filter="url(#b8)" opacity=".28"')
            + R(x, y, w, h, 12, "url(#g-cyan)")
            + R(x + 1, y + 1, w - 2, h / 2, 11, "url(#g-shine)", 'opacity=".5"')
        )
    c = "ink" if on else "muted"
    iw = 26 if icon else 0
    s = ell(label, w - 20 - iw, 14, 600)
    tot = tw(s, 14, 600) + iw
    sx = x + (w - tot) / 2
    if icon:
        o += ic(icon, sx, y + h / 2 - 9, 18, c)
    o += t(sx + iw, y + h / 2 + 5, s, 14, 600, c)
    if new:
        o += dot(x + w - 8, y + 8, 5)
    return o


def tabbar(x, y, ws, labels, on=0, new=()):
    o = inset(x - 4, y - 4, sum(ws) + 8 + 4 * (len(ws) - 1), 48, 14)
    cx = x
    for i, (w, l) in enumerate(zip(ws, labels)):
        o += tab(cx, y, w, l, i == on, new=i in new)
        cx += w + 4
    return o


def toggle(x, y, on=True, off=False):
    if on:
        o = R(x + 2, y + 4, 48, 24, 14, C["cyan"], 'filter="url(#b4)" opacity=".4"') + R(
            x, y, 52, 28, 14, "url(#g-cyan)"
        )
    else:
        o = R(x, y, 52, 28, 14, "url(#g-inset)") + R(x + 0.5, y + 0.5, 51, 27, 13.5, "none", f'stroke="{C["linehi"]}"')
    cx = x + 38 if on else x + 14
    o += (
        f'<circle cx="{cx}" cy="{y+15}" r="11" fill="#05030F" opacity=".35"/>'
        f'<circle cx="{cx}" cy="{y+14}" r="11" fill="{"#FFFFFF" if on else C["muted"]}"/>'
    )
    if on:
        o += ic("check", cx - 6, y + 8, 12, "cyanlo")
    return f'<g opacity=".4">{o}</g>' if off else o


def check(x, y, on=True, s=24, off=False):
    if on:
        o = R(x, y, s, s, 8, "url(#g-cyan)") + ic("check", x + 4, y + 4, s - 8, "ink")
    else:
        o = R(x, y, s, s, 8, "url(#g-inset)") + R(
            x + 0.75, y + 0.75, s - 1.5, s - 1.5, 7.25, "none", f'stroke="{C["linehi"]}" stroke-width="1.500"'
        )
    return f'<g opacity=".4">{o}</g>' if off else o


def radio(x, y, on=True, off=False):
    o = (
        f'<circle cx="{x+12}" cy="{y+12}" r="11.200" fill="url(#g-inset)" '
        f'stroke="{C["cyan"] if on else C["linehi"]}" stroke-width="{2 if on else 1.5}"/>'
    )
    if on:
        o += f'<circle cx="{x+12}" cy="{y+12}" r="6" fill="url(#g-cyan)"/>'
    return f'<g opacity=".4">{o}</g>' if off else o


def seg(x, y, w, labels, on=0, h=40):
    # segmented choice
    n = len(labels)
    o = inset(x, y, w, h, 12)
    cw = (w - 8 - 4 * (n - 1)) / n
    for i, l in enumerate(labels):
        cx = x + 4 + i * (cw + 4)
        if i == on:
            o += R(cx, y + 4, cw, h - 8, 8, "url(#g-cyan)") + R(
                cx + 1, y + 5, cw - 2, (h - 8) / 2, 7, "url(#g-shine)", 'opacity=".5"'
            )
        fs = 13
        while tw(l, fs, 600) > cw - 10 and fs > 11:
            fs -= 0.5
        o += t(cx + cw / 2, y + h / 2 + 4.7, ell(l, cw - 10, fs, 600), fs, 600, "ink" if i == on else "muted", "middle")
    return o


def field(x, y, w, val="", ph="", state="normal", icon=None, h=48, err=None):
    lc = {"focus": C["cyan"], "error": C["red"]}.get(state, C["line"])
    o = R(x, y, w, h, 12, "url(#g-inset)")
    if state == "focus":
        o += R(x - 1, y - 1, w + 2, h + 2, 13, "none", f'stroke="{C["cyan"]}" stroke-width="4" opacity=".25"')
    o += R(x + 0.75, y + 0.75, w - 1.5, h - 1.5, 11.25, "none", f'stroke="{lc}" stroke-width="1.500"')
    tx = x + 16
    if icon:
        o += ic(icon, x + 14, y + h / 2 - 10, 20, "muted")
        tx += 28
    o += t(tx, y + h / 2 + 5.5, val or ph, 16, 400, "text" if val else "faint")
    if state == "focus":
        o += R(tx + tw(val, 16) + 2, y + 13, 2, h - 26, 1, C["cyan"])
    if err:
        o += ic("warn", x + w - 34, y + h / 2 - 10, 20, "red") + t(x + 2, y + h + 18, err, 12, 400, "redhi")
    return o


def gauge(x, y, w, p, f="url(#g-neonp)", h=10, label=None):
    o = R(x, y, w, h, h / 2, "url(#g-inset)") + R(
        x + 0.5, y + 0.5, w - 1, h - 1, h / 2 - 0.5, "none", f'stroke="{C["line"]}"'
    )
    if p > 0:
        pw = max(h, w * p)
        o += R(x, y, pw, h, h / 2, f) + R(x + 3, y + 1.5, pw - 6, h * 0.3, h * 0.15, "#fff", 'opacity=".45"')
        o += (
            f'<circle cx="{f2(x+pw-h/2)}" cy="{f2(y+h/2)}" r="{h*.62:.1f}" fill="#fff" opacity=".6" filter="url(#b2)"/>'
        )
    return o


d("g-neonp", lg("g-neonp", [(0, C["violet"]), (0.55, C["pink"]), (1, C["pinkhi"])], 0, 0, 1, 0))
d("g-neonc", lg("g-neonc", [(0, C["violet"]), (1, C["cyan"])], 0, 0, 1, 0))
d("g-neong", lg("g-neong", [(0, C["goldlo"]), (1, C["goldhi"])], 0, 0, 1, 0))


def slider(x, y, w, p, off=False, steps=0):
    # y = centre line
    o = R(x, y - 4, w, 8, 4, "url(#g-inset)") + R(x + 0.5, y - 3.5, w - 1, 7, 3.5, "none", f'stroke="{C["line"]}"')
    if not steps:
        o += R(x, y - 4, max(8, w * p), 8, 4, "url(#g-neonc)")
    for i in range(steps):
        sx = x + w * i / (steps - 1)
        o += f'<circle cx="{f2(sx)}" cy="{y}" r="5" fill="{C["linehi"]}"/>'
    cx = x + w * p
    o += (
        f'<circle cx="{f2(cx)}" cy="{y+3}" r="13" fill="#05030F" opacity=".5" filter="url(#b2)"/>'
        f'<circle cx="{f2(cx)}" cy="{y}" r="12" fill="#fff"/>'
        f'<circle cx="{f2(cx)}" cy="{y}" r="5" fill="{C["cyanlo"]}"/>'
    )
    return f'<g opacity=".4">{o}</g>' if off else o


def scrollbar(x, y, h, p=0, size=0.3, state="normal"):
    return R(x, y, 6, h, 3, "#0B0A1C", 'opacity=".6"') + R(
        x, y + (h - h * size) * p, 6, h * size, 3, C["linehi"] if state == "normal" else C["cyan"]
    )


def dots(x, y, n, on, a="middle"):
    # page dots: the current one is a slanted beat
    w = (n - 1) * 14 + 26
    if a == "middle":
        x -= w / 2
    o = ""
    cx = x
    for i in range(n):
        if i == on:
            o += (
                f'<path d="M{f2(cx+2)},{y-4} h20 l-2,8 h-20 Z" fill="{C["cyan"]}" stroke="{C["cyan"]}" '
                'stroke-width="1" stroke-linejoin="round"/>'
            )
            cx += 30
        else:
            o += f'<circle cx="{f2(cx+4)}" cy="{y}" r="3.500" fill="#fff" opacity=".35"/>'
            cx += 14
    return o


def toast(x, y, s, kind="info", w=None):
    i, c = {"info": ("info", "cyan"), "ok": ("check", "green"), "warn": ("warn", "gold"), "error": ("warn", "red")}[
        kind
    ]
    w = w or tw(s, 14) + 74
    o = (
        R(x, y, w, 48, 12, "#1A1738", 'filter="url(#sh2)"')
        + R(x, y, w, 48, 12, "url(#g-glass)")
        + R(x + 0.5, y + 0.5, w - 1, 47, 11.5, "none", f'stroke="{C["linehi"]}"')
    )
    return (
        o
        + R(x + 8, y + 8, 32, 32, 8, col(c), 'opacity=".18"')
        + ic(i, x + 14, y + 14, 20, c)
        + t(x + 52, y + 29, s, 14)
    )


def tip(x, y, lines, w, ax=None):
    h = 16 + len(lines) * 20
    ax = ax or x + w / 2
    return (
        f'<g filter="url(#sh2)">'
        + R(x, y, w, h, 8, "#F5F3FF")
        + f'<path d="M{f2(ax-8)},{y+h-1} L{f2(float(ax))},{y+h+8} L{f2(ax+8)},{y+h-1} Z" fill="#F5F3FF"/></g>'
        + "".join(t(x + 14, y + 23 + i * 20, l, 13, 400, "night") for i, l in enumerate(lines))
    )


def spinner(x, y, s=64, ph=0):
    # the mark's seven feathers light up one after the other
    bars = mark_bars()
    o = f'<g transform="translate({f2(float(x))},{f2(y-s*.28)}) scale({f2(s/84)})">'
    for i, b in enumerate(bars):
        a = [0.18, 0.3, 0.5, 1, 0.75, 0.35, 0.18][(i - ph) % 7]
        o += (
            f'<path d="{b}" fill="url(#g-spin)" stroke="url(#g-spin)" stroke-width="2" stroke-linejoin="round" '
            f'opacity="{a}"/>'
        )
    return o + "</g>"


d("g-spin", lg("g-spin", [(0, C["pink"]), (0.5, C["violet"]), (1, C["cyan"])], -39, 0, 39, 0, "userSpaceOnUse"))


def row(x, y, w, icon, title, sub, right="", h=64, state="normal", ic_c="cyan", odd=False):
    f = {"normal": "url(#g-panel2)", "hover": "#332E66", "sel": "#2A2F66"}.get(state, "url(#g-panel2)")
    o = R(x, y, w, h, 12, f) + R(
        x + 0.5,
        y + 0.5,
        w - 1,
        h - 1,
        11.5,
        "none",
        f'stroke="{C["cyan"] if state=="sel" else C["line"]}"' + (' stroke-width="1.500"' if state == "sel" else ""),
    )
    o += R(x + 12, y + 12, h - 24, h - 24, 8, col(ic_c), 'opacity=".16"') + ic(
        icon, x + 12 + (h - 24 - 22) / 2, y + 12 + (h - 24 - 22) / 2, 22, ic_c
    )
    o += t(x + h + 4, y + h / 2 - 3, title, 15, 600) + t(x + h + 4, y + h / 2 + 16, sub, 13, 400, "muted")
    return o + right


def popup(x, y, w, h, title, icon=None, x_=True, foot=0, light=True):
    """frame: title bar 64, body, optional foot"""
    o = R(x, y, w, h, 16, "#1A1738", 'filter="url(#sh3)"') + R(x, y, w, h, 16, "url(#g-popup)")
    if light:
        o += (
            f'<clipPath id="pc{int(x)}{int(y)}"><rect x="{x}" y="{y}" width="{w}" height="{h}" rx="16"/>'
            f'</clipPath><g clip-path="url(#pc{int(x)}{int(y)})">'
            f'<ellipse cx="{f2(x+w/2)}" cy="{y}" rx="{f2(w*.46)}" ry="110" fill="url(#g-topl)"/></g>'
        )
    o += R(x + 0.5, y + 0.5, w - 1, h - 1, 15.5, "none", f'stroke="{C["linehi"]}"') + R(
        x + 24, y - 1, w - 48, 3, 1.5, "url(#g-beam)"
    )
    o += R(x + 80, y - 3, w - 160, 7, 3.5, "url(#g-beam)", 'filter="url(#b4)" opacity=".8"')
    tx = x + 24
    if icon:
        o += R(x + 20, y + 14, 36, 36, 10, C["cyan"], 'opacity=".14"') + ic(icon, x + 27, y + 21, 22, "cyan")
        tx = x + 68
    o += t(tx, y + 39, ell(title, w - (tx - x) - 76, 20, 800), 20, 800)
    if x_:
        o += icbtn(x + w - 52, y + 12, "close")
    o += R(x + 20, y + 64, w - 40, 1, 0, C["linehi"], 'opacity=".55"')
    return o


d("g-topl", rg("g-topl", [(0, "#A98BFF", 0.42), (1, "#9B7BFF", 0)]))


# ==================== stage
def beam(x, y, tx, ty, w0, w1, c, op, i):
    gid = d(f"bm{i}", lg(f"bm{i}", [(0, c, 0.95), (0.35, c, 0.38), (1, c, 0)], x, y, tx, ty, "userSpaceOnUse"))
    L = math.hypot(tx - x, ty - y)
    nx, ny = -(ty - y) / L, (tx - x) / L
    return (
        f'<path d="M{x+nx*w0:.0f},{y+ny*w0:.0f} L{tx+nx*w1:.0f},{ty+ny*w1:.0f} L{tx-nx*w1:.0f},{ty-ny*w1:.0f} '
        f'L{x-nx*w0:.0f},{y-ny*w0:.0f} Z" fill="url(#{gid})" opacity="{op}" filter="url(#b4)"/>'
    )


_si = [0]


def stage(
    W=1136, H=640, hz=400, seed=3, crowd=True, wings=True, key=("#FF4F9A", "#9B7BFF", "#35D0FF"), wy=None, ws=6.4
):
    """night stage: sky, kestrel light wall, beams, glossy floor, crowd"""
    rnd = random.Random(seed)
    _si[0] += 1
    p = f"st{_si[0]}"
    a, m, c = key
    o = ""
    d(p + "s", lg(p + "s", [(0, "#0A0820"), (0.42, "#231A5C"), (0.62, "#4A2A8E"), (1, "#120E2C")]))
    d(p + "g1", rg(p + "g1", [(0, a, 0.75), (1, a, 0)]))
    d(p + "g2", rg(p + "g2", [(0, c, 0.62), (1, c, 0)]))
    d(p + "g3", rg(p + "g3", [(0, "#C9A8FF", 0.85), (0.4, m, 0.4), (1, m, 0)]))
    o += R(0, 0, W, H, 0, f"url(#{p}s)")
    o += (
        f'<ellipse cx="{W*.18:.0f}" cy="{hz-60}" rx="{W*.36:.0f}" ry="260" fill="url(#{p}g1)"/>'
        f'<ellipse cx="{W*.82:.0f}" cy="{hz-60}" rx="{W*.36:.0f}" ry="260" fill="url(#{p}g2)"/>'
        f'<ellipse cx="{W/2:.0f}" cy="{hz-20}" rx="{W*.44:.0f}" ry="230" fill="url(#{p}g3)"/>'
    )
    for _ in range(46):
        o += (
            f'<circle cx="{rnd.randint(0,W)}" cy="{rnd.randint(0,int(hz*.6))}" r="{rnd.choice([.7,1,1.4])}" '
            f'fill="#fff" opacity="{rnd.choice([.2,.35,.6])}"/>'
        )
    if wings:
        wy = wy or hz - 250
        bars = " ".join(mark_bars())
        d(p + "w", lg(p + "w", [(0, a), (0.5, "#D9C4FF"), (1, c)], -39, 0, 39, 0, "userSpaceOnUse"))
        for flt, op, sw in (("b4", 0.55, 5), ("", 0.9, 1.2)):
            o += (
                f'<path transform="translate({W/2:.0f},{wy}) scale({ws})" d="{bars}" fill="url(#{p}w)" '
                f'fill-opacity="{.28 if flt else .20}" stroke="url(#{p}w)" '
                f'stroke-width="{sw if not flt else 2.5}" stroke-linejoin="round" opacity="{op}"'
                + (f' filter="url(#{flt})"' if flt else "")
                + "/>"
            )
    # truss and lamps
    xs = [int(W * k) for k in (0.06, 0.2, 0.34, 0.5, 0.66, 0.8, 0.94)]
    tg = [0.30, 0.02, 0.62, 0.5, 0.38, 0.98, 0.70]
    cs = [c, a, m, "#FFFFFF", m, c, a]
    for i, (x, q, k) in enumerate(zip(xs, tg, cs)):
        o += beam(x, 26, int(W * q), hz + 70, 7, 64, k, 0.62 if i != 3 else 0.28, f"{p}{i}")
    o += (
        f'<path d="M0,10 H{W} M0,26 H{W}" stroke="#0A0820" stroke-width="5"/><path d="'
        + " ".join(f"M{x},10 L{x+16},26 L{x+32},10" for x in range(0, W, 32))
        + '" fill="none" stroke="#0A0820" stroke-width="2.5"/>'
    )
    for x, k in zip(xs, cs):
        o += (
            f'<rect x="{x-11}" y="20" width="22" height="16" rx="4" fill="#0A0820"/>'
            f'<ellipse cx="{x}" cy="36" rx="9" ry="3.5" fill="{k}"/>'
            f'<circle cx="{x}" cy="36" r="16" fill="{k}" opacity=".6" filter="url(#b8)"/>'
        )
    # floor
    d(p + "f", lg(p + "f", [(0, "#6B45C8"), (0.16, "#33246F"), (1, "#0D0A20")]))
    d(p + "fe", lg(p + "fe", [(0, a, 0), (0.25, a), (0.5, "#fff"), (0.75, c), (1, c, 0)], 0, 0, 1, 0))
    o += f'<path d="M0,{hz+26} Q{W/2:.0f},{hz-22} {W},{hz+26} V{H} H0 Z" fill="url(#{p}f)"/>'
    for k in range(-9, 10):
        o += (
            f'<path d="M{W/2+k*46:.0f},{hz+4} L{W/2+k*170:.0f},{H}" stroke="#B79BFF" stroke-width="1.2" opacity=".10"/>'
        )
    o += (
        f'<path d="M0,{hz+26} Q{W/2:.0f},{hz-22} {W},{hz+26}" fill="none" stroke="url(#{p}fe)" stroke-width="7" '
        'filter="url(#b4)" opacity=".9"/><path d="'
        f'M0,{hz+26} Q{W/2:.0f},{hz-22} {W},{hz+26}" fill="none" stroke="url(#{p}fe)" stroke-width="2"/>'
    )
    o += (
        f'<ellipse cx="{W/2:.0f}" cy="{hz+70}" rx="{W*.36:.0f}" ry="46" fill="#C9'
        'A8FF" opacity=".22" filter="url(#b16)"/>'
        f'<ellipse cx="{W*.2:.0f}" cy="{hz+80}" rx="150" ry="26" fill="{a}" opacity=".28" filter="url(#b16)"/>'
        f'<ellipse cx="{W*.8:.0f}" cy="{hz+80}" rx="150" ry="26" fill="{c}" opacity=".28" filter="url(#b16)"/>'
    )
    return o


def crowd(W=1136, H=640, top=560, seed=5, rows=2, sticks_=0.55):
    rnd = random.Random(seed)
    o = ""
    for r in range(rows):
        y0 = top + r * 36
        c1 = ("#20164E", "#0B0819")[r] if rows == 2 else "#0B0819"
        rim = ("#9B7BFF", "#5A3DE0")[min(r, 1)]
        body = ""
        sticks = ""
        rims = ""
        x = -24
        while x < W + 40:
            q = rnd.randint(12, 15) + r * 5
            y = y0 + rnd.randint(-7, 8)
            kind = rnd.random()
            body += (
                f'<ellipse cx="{x}" cy="{y}" rx="{q*.92:.1f}" ry="{q*1.08:.1f}"/><path d="'
                f"M{x-q*.42:.1f},{y+q*.7:.1f} V{y+q*1.3:.1f} "
                f"C{x-q*1.3:.1f},{y+q*1.5:.1f} {x-q*1.9:.1f},{y+q*1.9:.1f} {x-q*2:.1f},{H+6} H{x+q*2:.1f} "
                f"C{x+q*1.9:.1f},{y+q*1.9:.1f} {x+q*1.3:.1f},{y+q*1.5:.1f} {x+q*.42:.1f},{y+q*1.3:.1f} "
                f'V{y+q*.7:.1f} Z"/>'
            )
            if kind < 0.3:
                body += (
                    f'<path d="M{x-q*.95:.1f},{y} '
                    f"C{x-q*1.2:.1f},{y+q:.1f} {x-q*1.2:.1f},{y+q*1.5:.1f} {x-q*1.1:.1f},{y+q*2:.1f} "
                    f'H{x+q*1.1:.1f} C{x+q*1.2:.1f},{y+q*1.5:.1f} {x+q*1.2:.1f},{y+q:.1f} {x+q*.95:.1f},{y} Z"/>'
                )
            elif kind < 0.42:
                body += f'<circle cx="{x}" cy="{y-q*1.25:.1f}" r="{q*.5:.1f}"/>'
            rims += (
                f'<path d="M{x-q*.9:.1f},{y-q*.3:.1f} '
                f'C{x-q*.7:.1f},{y-q*1.3:.1f} {x+q*.7:.1f},{y-q*1.3:.1f} {x+q*.9:.1f},{y-q*.3:.1f}"/>'
            )
            if rnd.random() < sticks_:
                k = rnd.choice(["#FF8CBF", "#9BEBFF", "#BFAEFF", "#FFE7A6"])
                dr = rnd.choice([-1, 1])
                ax = x + dr * (q + 10)
                an = rnd.randint(-20, 20)
                ay = y - 16 - rnd.randint(0, 24)
                body += (
                    f'<path d="M{x+dr*q*1.5:.0f},{y+q*2.4:.0f} L{ax},{ay+14}" stroke="{c1}" '
                    f'stroke-width="{6+r*3}" stroke-linecap="round"/>'
                    f'<circle cx="{ax}" cy="{ay+11}" r="{4.5+r*1.5}"/>'
                )
                sticks += (
                    f'<g transform="translate({ax},{ay}) rotate({an})">'
                    f'<rect x="-7" y="-26" width="14" height="38" rx="7" fill="{k}" opacity=".6" '
                    'filter="url(#b4)"/><rect x="-2.600" y="-20" width="5.200" height="26" rx="2.600" '
                    'fill="#fff"/></g>'
                )
            x += int(q * 2.3) + rnd.randint(0, 16)
        o += (
            sticks + f'<g fill="{c1}">{body}</g><g fill="none" stroke="{rim}" stroke-width="1.500" '
            f'stroke-linecap="round" opacity="{(.75,.5)[min(r,1)]}">{rims}</g>'
        )
    return o


# ==================== screens
W, H = 1136, 640
d("vig", rg("vig", [(0, "#0B0A1C", 0), (0.62, "#0B0A1C", 0.08), (1, "#0B0A1C", 0.72)], 0.5, 0.45, 0.72))
d("fadeb", lg("fadeb", [(0, "#0B0A1C", 0), (1, "#0B0A1C", 0.9)]))
d("fadet", lg("fadet", [(0, "#0B0A1C", 0.9), (1, "#0B0A1C", 0)]))
d("halo", rg("halo", [(0, "#fff", 0.9), (0.3, "#E7DBFF", 0.5), (1, "#9B7BFF", 0)]))


def wordmark(cx, y, w, flat=False):
    p, pw = wordpath("KESTRAVA")
    s = w / pw
    x = cx - w / 2
    T = f'transform="translate({x:.1f},{y:.1f}) scale({s:.5f})"'
    o = ""
    if not flat:
        o += (
            f'<path {T} d="{p}" fill="{C["pink"]}" stroke="{C["pink"]}" stroke-width="60" stroke-linejoin="round" '
            'opacity=".85" filter="url(#b16)"/>'
        )
        o += (
            f'<path transform="translate({x:.1f},{y+5:.1f}) scale({s:.5f})" d="{p}" fill="#2A0F5E" stroke="#2'
            'A0F5E" stroke-width="66" stroke-linejoin="round"/>'
        )
        o += (
            f'<path {T} d="{p}" fill="#2A0F5E" stroke="url(#g-wordln)" stroke-width="62" stroke-linejoin="round"/>'
            f'<path {T} d="{p}" fill="#2A0F5E" stroke="#2A0F5E" stroke-width="30" stroke-linejoin="round"/>'
        )
    o += f'<path {T} d="{p}" fill="url(#g-logo)"/>'
    return o


d("g-wordln", lg("g-wordln", [(0, C["pink"]), (0.5, C["violethi"]), (1, C["cyan"])], 0, 0, 5400, 0, "userSpaceOnUse"))


def avatar(x, y, n, s=48, ring="url(#g-gold)"):
    i = d(f"av{s}", f'<clipPath id="av{s}"><rect width="{s}" height="{s}" rx="{s*.3:.0f}"/></clipPath>')
    k = s / 150
    return (
        f'<g transform="translate({f2(float(x))},{f2(float(y))})"><g clip-path="url(#av{s})">'
        f'<g transform="scale({k:.4f}) translate(-38,-40)"><use href="#p-{n}"/></g></g>'
        f'<rect x="1" y="1" width="{s-2}" height="{s-2}" rx="{s*.3-1:.1f}" fill="none" stroke="{ring}" '
        'stroke-width="2.500"/></g>'
    )


def topbar(back=None, msg=True):
    o = R(0, 0, W, 84, 0, "url(#fadet)", 'opacity=".95"')
    x = 24
    if back:
        o += icbtn(24, 12, "back") + t(76, 39, back, 20, 800)
        x = 76 + tw(back, 20, 800) + 24
    if not back:
        o += avatar(24, 10, "ysenne", 48) + t(84, 31, "Orrin_Vale", 15, 600)
        o += (
            R(84, 38, 92, 18, 9, "#0B0A1C", 'opacity=".6"')
            + ic("trophy", 89, 40, 14, "gold")
            + t(107, 51, "Gold II", 12, 600, "goldhi")
        )
    cx = W - 24 - 40
    o += icbtn(cx, 12, "menu")
    cx -= 48
    o += icbtn(cx, 12, "mail", new=True)
    cx -= 16
    for a in (
        ("coin", "86", None, None),
        ("headphone", "4", None, "04:05"),
        ("rp", "3,204,118", None, None),
        ("diamond", "12,480", None, None),
    ):
        c_ = chip(0, 0, a[0], a[1], sub=a[3])
        w = float(re.search(r'width="([\d.]+)"', c_).group(1))
        cx -= w
        o += chip(cx, 14, a[0], a[1], sub=a[3])
        cx -= 8
    return o


def title_base():
    b = stage(W, H, hz=438, wy=110, ws=4.9) + crowd(W, H, 574) + confetti(W, 250, 9, 30)
    b += R(0, 0, W, H, 0, "url(#vig)") + '<ellipse cx="568" cy="330" rx="520" ry="160" fill="url(#dark)"/>'
    return b + wordmark(568, 342, 640) + t(568, 384, "LIVE CARDS  ·  LOUD NIGHTS", 15, 600, "text", "middle", ls=5)


def legal():
    return t(24, 620, "Version 1.0.0", 12, 400, "muted") + t(W - 24, 620, "© Tolvaneth", 12, 400, "muted", "end")


def lineup(y, c="text", op=1):
    xs = [(k, GN[k]) for k in EM]
    ws = [30 + tw(n, 13, 600) for _, n in xs]
    gap = 30
    x = 568 - (sum(ws) + gap * 4) / 2
    o = ""
    for i, ((k, n), w) in enumerate(zip(xs, ws)):
        o += em(k, x, y - 16, 22, "text") + t(x + 30, y, n, 13, 600, "text")
        if i < 4:
            o += (
                f'<path d="M{x+w+gap/2+2:.1f},{y-12} l-4,14" stroke="{C["pinkhi"]}" stroke-width="2" '
                'stroke-linecap="round"/>'
            )
        x += w + gap
    return f'<g opacity="{op}">{o}</g>'


def title():
    b = title_base() + lineup(428, op=0.92)
    b += (
        R(418, 470, 300, 52, 26, "#0B0A1C", 'opacity=".62"')
        + R(418, 470, 300, 52, 26, "none", 'stroke="url(#g-neon)" stroke-width="6" opacity=".5" filter="url(#b4)"')
        + R(418.75, 470.75, 298.5, 50.5, 25.25, "none", 'stroke="url(#g-neon)" stroke-width="2"')
    )
    b += t(568, 502, "Click or press any key", 17, 600, "text", "middle") + legal()
    save("screen-menu-title", W, H, b, title="Kestrava – title, ready")


def title_loading():
    b = title_base()
    b += glass(308, 448, 520, 104, 16, 0.84)
    l, p = "Downloading songs", "45.6%"
    l0 = 568 - (tw(l, 16, 600) + 10 + tw(p, 16, 600)) / 2
    b += (
        t(l0, 481, l, 16, 600)
        + t(l0 + tw(l, 16, 600) + 10, 481, p, 16, 600, "cyanhi")
        + gauge(332, 494, 472, 0.456, "url(#g-neonp)", h=12)
    )
    b += (
        ic("star", 332, 519, 16, "gold")
        + t(356, 532, "Tip: hold notes glow brighter while you keep them pressed.", 13, 400, "muted")
        + legal()
    )
    save("screen-menu-title-loading", W, H, b, title="Kestrava – title, loading")


d("dark", rg("dark", [(0, "#0B0A1C", 0.62), (0.5, "#0B0A1C", 0.3), (1, "#0B0A1C", 0)]))
d("refm", lg("refm", [(0, "#fff", 0.42), (1, "#fff", 0)]))


def panelcard(cx, by, n, g, s, gp=None):
    """a card as a light panel on the stage with its reflection; by = floor line"""
    w, h = 226 * s, 318 * s
    x = cx - w / 2
    k = f"{n}{int(cx)}"
    d(
        "rm" + k,
        f'<mask id="rm{k}" maskUnits="userSpaceOnUse" x="{x-4:.0f}" y="{by:.0f}" width="{w+8:.0f}" '
        f'height="{h*.42:.0f}"><rect x="{x-4:.0f}" y="{by:.0f}" width="{w+8:.0f}" height="{h*.42:.0f}" '
        'fill="url(#refm)"/></mask>',
    )
    c = cardL(x, by - h, n, g, 4 if g != "R" else 27, "Midnight Parade" if s > 0.5 else "", s=s, sh=False)
    d("lp" + k, f'<g id="lp{k}">{c}</g>')
    col_ = {"S": C["gold"], "R": C["pinkhi"], "A": C["cyan"], "B": C["green"], "C": C["muted"]}[g]
    o = f'<g mask="url(#rm{k})"><use href="#lp{k}" transform="translate(0,{2*by+4:.1f}) scale(1,-1)"/></g>'
    o += R(x - 2, by - h - 2, w + 4, h + 4, 14 * s + 2, col_, 'filter="url(#b16)" opacity=".55"')
    o += (
        f'<ellipse cx="{cx:.0f}" cy="{by+3:.0f}" rx="{w*.56:.0f}" ry="5" fill="#0B0'
        f'A1C" opacity=".7" filter="url(#b2)"/><use href="#lp{k}"/>'
    )
    return o


def confetti(w, h, seed=4, n=46):
    r = random.Random(seed)
    o = ""
    for _ in range(n):
        x, y = r.randint(0, w), r.randint(60, h)
        c = r.choice([C["pinkhi"], C["cyanhi"], C["goldhi"], C["violethi"]])
        q = r.choice([3, 4, 5, 6])
        a = r.randint(0, 180)
        o += (
            f'<path transform="translate({x},{y}) rotate({a})" d="'
            f'M{-q},{-q*.45:.1f} L{q*.7:.1f},{-q*.45:.1f} L{q},{q*.45:.1f} L{-q*.7:.1f},{q*.45:.1f} Z" fill="{c}" '
            f'opacity="{r.choice([.35,.55,.8])}"/>'
        )
    return o


def glass(x, y, w, h, r=12, op=0.74, line="#6A63B8"):
    return (
        R(x, y + 4, w, h, r, "#05030F", 'filter="url(#b8)" opacity=".45"')
        + R(x, y, w, h, r, "url(#g-glass)", f'fill-opacity="{op}"')
        + R(x + 0.5, y + 0.5, w - 1, h - 1, r - 0.5, "none", f'stroke="{line}" stroke-opacity=".75"')
        + R(x + 1.5, y + 1.5, w - 3, h - 3, r - 1.5, "none", 'stroke="url(#g-edge)"')
    )


d("bnt", lg("bnt", [(0, "#0B0A1C", 0.72), (0.55, "#0B0A1C", 0.42), (1, "#0B0A1C", 0)], 0, 0, 1, 0))


def banner(x, y, w, h, kind="fest", r=12):
    """art banner: group colours, portraits in slanted windows, text on the dark left"""
    g, c1, c2, ar = {
        "fest": ("lantern", "#E8632E", "#3A1340", ("tamsa",)),
        "pack": ("velvet", "#C21F4E", "#2A0A2C", ("oriah", "saffira", "lucan")),
        "aur": ("aurora", "#2B6FD8", "#1A1560", ("ilsabet", "norrin")),
    }[kind]
    i = f"bn{kind}{int(x)}{int(y)}"
    k = 0.25
    d(i, f'<clipPath id="{i}"><rect x="{x}" y="{y}" width="{w}" height="{h}" rx="{r}"/></clipPath>')
    d("bng" + kind, lg("bng" + kind, [(0, c2), (0.45, c1), (1, c2)], 0, 0, 1, 0.35))
    o = (
        R(x, y + 4, w, h, r, "#05030F", 'filter="url(#b8)" opacity=".5"')
        + f'<g clip-path="url(#{i})">'
        + R(x, y, w, h, 0, f"url(#bng{kind})")
        + em(g, x + w * 0.36, y - h * 0.22, h * 1.35, "#fff", 0.13)
        + R(x, y, w * 0.62, h, 0, "url(#bnt)")
    )
    ww = h * 0.84 if w / h < 4 else h * 1.1
    gap = 6
    px = x + w - len(ar) * (ww + gap) + (8 if w / h < 4 else -26)
    o += f'<path d="M{px-30:.0f},{y} h16 l{-h*k:.0f},{h} h-16 Z" fill="#fff" opacity=".16"/>'
    for j, n in enumerate(ar):
        q = px + j * (ww + gap)
        z = f"{i}w{j}"
        sc = (ww + h * k) / 176 if w / h < 4 else (ww + h * k) / 172
        right = ww if j < len(ar) - 1 else ww + 60
        d(z, f'<clipPath id="{z}"><path d="M{q:.1f},{y} h{right:.1f} l{-h*k:.1f},{h} h{-right:.1f} Z"/></clipPath>')
        cx = q + ww / 2 - h * k / 2
        o += (
            f'<g clip-path="url(#{z})"><use href="#p-{n}" '
            f'transform="translate({cx-113*sc:.1f},{y+h*.5-(118 if w/h<4 else 112)*sc:.1f}) scale({sc:.3f})"/></g>'
            f'<path d="M{q:.1f},{y} l{-h*k:.1f},{h}" stroke="#fff" stroke-width="2.500" opacity=".85"/>'
        )
    return (
        o
        + "</g>"
        + R(
            x + 0.75,
            y + 0.75,
            w - 1.5,
            h - 1.5,
            r - 0.75,
            "none",
            'stroke="#fff" stroke-opacity=".28" stroke-width="1.500"',
        ),
        "",
        "",
    )


def nav(x, y, w, icon, label, c, new=False, bad=None):
    o = f'<ellipse cx="{x+w/2:.0f}" cy="{y+30}" rx="34" ry="22" fill="{col(c)}" opacity=".30" filter="url(#b8)"/>' + ic(
        icon, x + w / 2 - 17, y + 10, 34, c
    )
    fs = 14
    while tw(label, fs, 600) > w - 12:
        fs -= 0.5
    o += t(x + w / 2, y + 66, label, fs, 600, "text", "middle")
    if new:
        o += dot(x + w / 2 + 22, y + 12)
    if bad:
        o += badge(x + w / 2 + 8, y + 4, bad, "green", 10)
    return o


def tile(x, y, w, h, icon, c, title_, sub, right="", g=None, new=False):
    o = (
        glass(x, y, w, h)
        + R(x + 12, y + 12, h - 24, h - 24, 8, col(c), 'opacity=".18"')
        + ic(icon, x + h / 2 - 11, y + h / 2 - 11, 22, c)
    )
    o += t(x + h + 4, y + h / 2 - 4 if not g else y + h / 2 - 7, title_, 14, 600)
    if g is not None:
        o += gauge(x + h + 4, y + h / 2 + 5, w - h - 74, g, h=8) + t(
            x + w - 14, y + h / 2 + 13, sub, 13, 600, "muted", "end"
        )
    else:
        o += t(x + h + 4, y + h / 2 + 15, sub, 13, 400, "muted")
    if new:
        o += dot(x + w - 4, y + 4)
    return o + right


def lobby_body(bar=True):
    b = stage(W, H, hz=392, wy=104, ws=4.6, seed=8)
    b += confetti(W, 470)
    b += R(0, 440, W, 200, 0, "url(#fadeb)", 'opacity=".92"')
    cx = 580
    for dx, n, g, s_, by in (
        (-212, "toma", "A", 0.47, 428),
        (212, "ysenne", "B", 0.47, 428),
        (-120, "norrin", "S", 0.575, 444),
        (120, "vessaly", "S", 0.575, 444),
        (0, "ilsabet", "R", 0.70, 462),
    ):
        b += panelcard(cx + dx, by, n, g, s_, "aurora")
    # leading theme title
    b += (
        R(cx - 136, 88, 272, 40, 20, "#0B0A1C", 'opacity=".55"')
        + em("aurora", cx - 124, 96, 24)
        + t(cx - 90, 114, "Midnight Parade", 15, 600)
        + R(cx + 54, 98, 70, 20, 10, "#fff", 'opacity=".14"')
        + t(cx + 89, 112.5, "LEVEL 4", 11, 600, "cyanhi", "middle")
    )
    # left column
    n, ti, su = banner(24, 88, 280, 152, "fest")
    b += (
        n
        + badge(36, 100, "EVENT", "gold")
        + para(38, 158, ["Lantern", "Festival"], 19, 800, lh=1.15)
        + t(38, 204, "Double rewards", 13)
        + dots(38, 226, 4, 0, "start")
    )
    b += tile(24, 256, 280, 64, "note", "pink", "Songs cleared this month", "42 / 60", g=0.7)
    b += tile(
        24,
        328,
        280,
        64,
        "gift",
        "gold",
        "Lantern Festival",
        "12 rewards to collect",
        t(290, 365, "3 d 04 h", 13, 600, "goldhi", "end"),
        new=True,
    )
    # right column: my-lobby panel
    x = 856
    b += seg(x, 88, 256, ["My lobby", "League"], 0)
    b += tile(
        x, 136, 256, 64, "trophy", "gold", "Weekly League", "Gold II", t(x + 242, 174, "#128", 18, 800, "goldhi", "end")
    )
    b += tile(x, 208, 256, 64, "ticket", "pink", "Season Pass", "Lv 14", g=0.62, new=True)
    b += tile(x, 280, 256, 64, "crown", "violethi", "Stage Club", "21 days left")
    for i, (k, l) in enumerate((("pencil", "Edit"), ("image", "Backdrops"), ("film", "Live book"))):
        q = x + i * 88
        b += glass(q, 352, 80, 64) + ic(k, q + 28, 362, 24, "cyan") + t(q + 40, 405, l, 12, 600, "text", "middle")
        if i == 2:
            b += dot(q + 76, 356)
    # dock
    b += glass(24, 544, 808, 80, 16, 0.86)
    b += R(64, 543, 728, 2, 1, "url(#g-beam)", 'opacity=".7"')
    for i, (k, l, c, nw, bd) in enumerate(
        (
            ("cards", "Cards", "cyan", 0, None),
            ("mission", "Missions", "green", 1, None),
            ("store", "Store", "gold", 0, "FREE"),
            ("book", "Collection", "violethi", 1, None),
            ("horn", "Events", "pinkhi", 0, None),
        )
    ):
        b += nav(24 + i * 161.6, y=544, w=161.6, icon=k, label=l, c=c, new=nw, bad=bd)
        if i:
            b += R(24 + i * 161.6, 560, 1, 48, 0, "#fff", 'opacity=".08"')
    b += play(856, 528, 256, 96)
    if bar:
        b += topbar()
    return b


def play(x, y, w, h):
    o = R(x + 10, y + 14, w - 20, h - 6, 20, C["pink"], 'filter="url(#b16)" opacity=".75"')
    o += R(x, y, w, h, 20, "url(#g-primary)")
    i = d("plc", f'<clipPath id="plc"><rect x="{x}" y="{y}" width="{w}" height="{h}" rx="20"/></clipPath>')
    o += (
        f'<g clip-path="url(#plc)">'
        + "".join(
            f'<path d="M{x+w*k:.0f},{y} h{ww} l-24,{h} h-{ww} Z" fill="#fff" opacity="{op}"/>'
            for k, ww, op in ((0.60, 22, 0.16), (0.74, 44, 0.16), (0.97, 22, 0.16))
        )
        + mark(x + w - 56, y + 38, 1.25, "#fff", ' opacity=".30"')
        + R(x, y, w, h * 0.5, 0, "url(#g-shine)", 'opacity=".5"')
        + "</g>"
    )
    o += R(x + 1, y + 1, w - 2, h - 2, 19, "none", 'stroke="#fff" stroke-opacity=".55" stroke-width="2"')
    o += f'<circle cx="{x+50}" cy="{y+h/2}" r="26" fill="{C["ink"]}"/>' + ic(
        "play", x + 38, y + h / 2 - 13, 26, "pinkhi"
    )
    o += t(x + 90, y + h / 2 + 4, "PLAY", 30, 800, "ink") + t(x + 91, y + h / 2 + 24, "Choose a song", 13, 700, "ink")
    return o


def lobby():
    save("screen-menu-lobby", W, H, lobby_body(), title="Kestrava – lobby")


d(
    "fblur",
    '<filter id="fblur" filterUnits="userSpaceOnUse" x="-40" y="-40" width="1216" height="720">'
    '<feGaussianBlur stdDeviation="4"/></filter>',
)


def dimmed(op=0.70):
    return R(
        0, 0, W, H, 0, "night"
    ) + '<g transform="translate(-23,-13) scale(1.04)">' '<image href="screen-menu-lobby.png" width="1136" height="640" filter="url(#fblur)"/></g>' + R(
        0, 0, W, H, 0, "#0B0A1C", f'opacity="{op}"'
    )


def popup_screen():
    b = dimmed(0.66)
    w, h = 560, 336
    x, y = (W - w) / 2, (H - h) / 2 - 4
    b += popup(x, y, w, h, "Card space is full", "cards")
    b += inset(x + 24, y + 84, w - 48, 64)
    b += (
        ic("cards", x + 42, y + 102, 28, "gold")
        + t(x + 86, y + 112, "Your cards", 13, 400, "muted")
        + t(x + w - 42, y + 113, "200 / 200", 15, 600, "goldhi", "end")
        + gauge(x + 86, y + 124, w - 128, 1, "url(#g-neong)", h=10)
    )
    b += para(
        x + w / 2,
        y + 184,
        ["New cards wait in your messages for seven days.", "Sell cards you no longer need, or add more space."],
        15,
        400,
        "text",
        "middle",
        1.6,
    )
    b += R(x + 20, y + h - 89, w - 40, 1, 0, C["linehi"], 'opacity=".4"')
    b += btn(x + 24, y + h - 68, 248, "Sell cards", "second", "M") + btn(
        x + w - 24 - 248, y + h - 68, 248, "Add space", "primary", "M"
    )
    save("screen-menu-popup", W, H, b, title="Kestrava – notice popup")


def messages():
    b = dimmed(0.74)
    w, h = 912, 576
    x, y = (W - w) / 2, (H - h) / 2
    b += popup(x, y, w, h, "Messages", "mail")
    b += R(x + 68 + tw("Messages", 20, 800) + 12, y + 21, 34, 22, 11, C["line"]) + t(
        x + 68 + tw("Messages", 20, 800) + 29, y + 37, "6", 13, 600, "text", "middle"
    )
    rows = [
        ("rp", "gift", "Welcome back! 5,000 rhythm points", "Kestrava crew", "6 days left", 1, 0),
        ("headphone", "gift", "Weekly league reward: 10 tickets", "League desk", "2 h 05 min left", 1, 1),
        ("pack", "gift", "Premium card pack × 10", "Lantern Festival", "23 h 41 min left", 1, 0),
        ("mail", "mail", "「ミッドナイト・パレード」公開のお知らせ", "Aurora Nine", "", 0, 0),
        (
            "mail",
            "mail",
            "Maintenance is finished. Thank you for waiting — here is everything that changed",
            "Kestrava crew",
            "",
            0,
            0,
        ),
        ("off", "gift", "Launch-week gift: 3 diamonds", "Kestrava crew", "Expired", 2, 0),
    ]
    cy = y + 80
    rh = 64
    i = d("mclip", f'<clipPath id="mclip"><rect x="{x+12}" y="{y+65}" width="{w-24}" height="{h-65-88}"/></clipPath>')
    o = ""
    for k, (ty, _, ti, se, le, tk, hot) in enumerate(rows):
        ry = cy + k * (rh + 8)
        rw = w - 48 - 20
        ex = tk == 2
        g = R(x + 24, ry, rw, rh, 12, "url(#g-panel2)" if k % 2 else "url(#g-panel)") + R(
            x + 24.5, ry + 0.5, rw - 1, rh - 1, 11.5, "none", f'stroke="{C["line"]}"'
        )
        if tk == 1:
            g += R(x + 24, ry + 14, 3, rh - 28, 1.5, C["gold"])
        g += R(x + 36, ry + 12, 40, 40, 8, "#0B0A1C", 'opacity=".45"')
        if ty == "pack":
            g += pack(x + 43, ry + 13.5, "lantern", 0.148)
        elif ty in CUR:
            g += cur(ty, x + 41, ry + 17, 30)
        else:
            g += ic("mail" if ty == "mail" else "gift", x + 45, ry + 21, 22, "cyan" if ty == "mail" else "faint")
        rt = x + 24 + rw - 124
        lw = tw(le, 13) + 28 if le else 0
        g += t(x + 92, ry + 28, ell(ti, rt - (x + 92) - lw - 20, 15, 600), 15, 600, "text" if tk != 2 else "muted") + t(
            x + 92, ry + 48, se, 13, 400, "muted"
        )
        if le:
            g += ic("clock", rt - 16 - tw(le, 13) - 22, ry + 24, 16, "redhi" if hot else "muted") + t(
                rt - 16, ry + 37, le, 13, 400, "redhi" if hot else "muted", a="end"
            )
        if tk == 1:
            g += btn(rt, ry + 14, 112, "Take", "cyan", "S")
        elif tk == 0:
            g += btn(rt, ry + 14, 112, "Delete", "second", "S")
        if ex:
            g = f'<g opacity=".6">{g}</g>'
        o += g
    b += f'<g clip-path="url(#mclip)">{o}</g>'
    b += scrollbar(x + w - 22, y + 80, h - 80 - 100, 0, 0.78)
    d("mfade", lg("mfade", [(0, "#1E1A42", 0), (1, "#1E1A42", 1)]))
    b += R(x + 12, y + h - 88 - 40, w - 24, 40, 0, "url(#mfade)")
    b += R(x + 20, y + h - 88, w - 40, 1, 0, C["linehi"], 'opacity=".45"')
    b += btn(x + 24, y + h - 68, 200, "Free bonus", "second", "M", icon="film") + badge(
        x + 200, y + h - 78, "READY", "green", 10, "middle"
    )
    b += t(x + w - 24 - 240 - 20, y + h - 38, "3 gifts waiting", 13, 400, "muted", "end") + btn(
        x + w - 24 - 240, y + h - 68, 240, "Take all", "primary", "M", icon="gift"
    )
    save("screen-menu-messages", W, H, b, title="Kestrava – messages")


d(
    "pk1",
    lg(
        "pk1",
        [
            (0, "#fff", 0.0),
            (0.2, "#fff", 0.55),
            (0.32, "#fff", 0.0),
            (0.6, "#fff", 0.22),
            (0.75, "#fff", 0),
            (1, "#000", 0.25),
        ],
        0,
        0,
        1,
        0.2,
    ),
)
for g, (a, b_, c) in {
    "aurora": ("#7FE3F5", "#2F8FD8", "#2B2A8C"),
    "orchard": ("#FFB3CB", "#F0508F", "#7A1F6A"),
    "velvet": ("#FF8AA6", "#D12C58", "#5A0F30"),
    "comet": ("#C3CCFF", "#6C7BFF", "#2A3A9E"),
    "lantern": ("#FFD08A", "#F0823E", "#9A2F28"),
}.items():
    d("pkb-" + g, lg("pkb-" + g, [(0, a), (0.4, b_), (1, c)], 0.1, 0, 0.9, 1))


def pack(x, y, g, s=1.0, rot=0, label=None):
    # foil card pack, 180 x 250
    z = " ".join(f"L{i*12+6:.0f},{6 if i%2==0 else 0}" for i in range(15))
    zb = " ".join(f"L{180-i*12-6:.0f},{244 if i%2==0 else 250}" for i in range(15))
    p = f"M0,3 {z} L180,3 L177,26 L180,224 L180,247 {zb} L0,247 L0,224 L3,26 Z"
    o = (
        f'<g transform="translate({f2(float(x))},{f2(float(y))}) rotate({rot} {90*s:.1f} {125*s:.1f}) scale({s})">'
        f'<path d="{p}" transform="translate(0,8)" fill="#05030F" opacity=".5" filter="url(#b8)"/>'
        f'<path d="{p}" fill="url(#pkb-{g})"/>'
    )
    o += (
        '<path d="M2,26 H178 M2,224 H178" stroke="#fff" stroke-opacity=".45" stroke-width="2"/><path d="'
        'M2,20 H178 M2,230 H178" stroke="#000" stroke-opacity=".25" stroke-width="2"/>'
    )
    o += (
        '<circle cx="90" cy="112" r="62" fill="#0B0A1C" opacity=".35"/>'
        '<circle cx="90" cy="112" r="62" fill="none" stroke="#fff" stroke-opacity=".5" stroke-width="2"/>'
        + em(g, 46, 68, 88, "#fff")
        + mark(90, 194, 0.34, "#fff", n=2)
        + f'<path d="{p}" fill="url(#pk1)"/></g>'
    )
    return o


def setrow(x, y, w, label, ctl, sub=None, h=64, last=False):
    o = t(x, y + h / 2 + (5 if not sub else -3), label, 15, 600)
    if sub:
        o += t(x, y + h / 2 + 16, sub, 13, 400, "muted")
    if not last:
        o += R(x, y + h - 0.5, w, 1, 0, C["linehi"], 'opacity=".35"')
    return o + ctl


def sethead(x, y, icon, label, w):
    return (
        ic(icon, x, y, 22, "cyan")
        + t(x + 32, y + 17, label, 15, 800, "cyanhi")
        + R(x + 44 + tw(label, 15, 800), y + 11, w - 44 - tw(label, 15, 800), 1, 0, "url(#g-beaml)", 'opacity=".55"')
    )


def railsel(x, y, w, h, r):
    return (
        R(x, y, w, h, r, C["cyan"], 'opacity=".16"')
        + R(x + 0.75, y + 0.75, w - 1.5, h - 1.5, r - 0.75, "none", f'stroke="{C["cyan"]}" stroke-width="1.500"')
        + R(x, y + h * 0.25, 4, h * 0.5, 2, C["cyan"])
    )


def settings():
    b = dimmed(0.74)
    w, h = 912, 576
    x, y = (W - w) / 2, (H - h) / 2
    b += popup(x, y, w, h, "Settings", "faders") + icbtn(x + w - 100, y + 12, "help")
    # section rail
    rx, ry = x + 20, y + 84
    for i, (k, l) in enumerate((("menu", "General"), ("volume", "Sound"), ("monitor", "Display"), ("life", "Support"))):
        q = ry + i * 56
        if i == 1:
            b += railsel(rx, q, 196, 48, 12)
        b += ic(k, rx + 18, q + 13, 22, "cyan" if i == 1 else "muted") + t(
            rx + 52, q + 29.5, l, 15, 600, "text" if i == 1 else "muted"
        )
    b += t(rx + 4, y + h - 60, "Version 1.0.0", 12, 400, "muted") + t(
        rx + 4, y + h - 40, "Changes are saved at once.", 12, 400, "muted"
    )
    b += R(x + 236, y + 65, 1, h - 65 - 1, 0, C["linehi"], 'opacity=".45"')
    cx = x + 264
    cw = w - 264 - 44
    cy = y + 86
    b += sethead(cx, cy, "volume", "Sound", cw)
    cy += 32
    b += setrow(cx, cy, cw, "Background music", toggle(cx + cw - 52, cy + 18))
    cy += 64
    b += setrow(cx, cy, cw, "Sound effects", toggle(cx + cw - 52, cy + 18))
    cy += 64
    b += setrow(
        cx,
        cy,
        cw,
        "Wireless earphones",
        btn(cx + cw - 52 - 16 - 128, cy + 14, 128, "Calibrate", "second", "S") + toggle(cx + cw - 52, cy + 18),
        "Evens out the delay of your earphones",
    )
    cy += 64
    sx = cx + cw - 320
    b += setrow(
        cx,
        cy,
        cw,
        "Music timing",
        "".join(
            t(sx + 14 + i * 73, cy + 56, l, 12, 600 if i == 2 else 400, "text" if i == 2 else "muted", "middle")
            for i, l in enumerate(("−2", "−1", "0", "+1", "+2"))
        )
        + slider(sx + 14, cy + 26, 292, 0.5, steps=5),
        "Moves the notes against the music",
        h=72,
        last=True,
    )
    cy += 72 + 20
    b += sethead(cx, cy, "monitor", "Display", cw)
    cy += 32
    d("sclip", f'<clipPath id="sclip"><rect x="{x+238}" y="{cy}" width="{w-240}" height="{y+h-1-cy}"/></clipPath>')
    o = setrow(cx, cy, cw, "Picture quality", seg(cx + cw - 240, cy + 12, 240, ["High", "Low"], 0))
    cy += 64
    o += setrow(cx, cy, cw, "Note size", seg(cx + cw - 320, cy + 12, 320, ["Large", "Medium", "Small"], 0))
    cy += 64
    o += setrow(cx, cy, cw, "Lobby live theme", toggle(cx + cw - 52, cy + 18))
    b += f'<g clip-path="url(#sclip)">{o}</g>'
    d("sfade", lg("sfade", [(0, "#1B183C", 0), (1, "#1B183C", 1)]))
    b += R(x + 238, y + h - 57, w - 254, 56, 0, "url(#sfade)")
    b += scrollbar(x + w - 22, y + 84, h - 104, 0.42, 0.38)
    save("screen-menu-settings", W, H, b, title="Kestrava – settings")


def prod(
    x,
    y,
    w,
    h,
    art,
    title_,
    desc,
    price,
    left=None,
    badge_=None,
    bk="primary",
    c=("#4A2BB5", "#1D1650"),
    time=None,
    info=True,
    new=False,
    off=None,
    big=True,
):
    i = f"pr{int(x)}{int(y)}"
    r = 12
    d(i, f'<clipPath id="{i}"><rect x="{x}" y="{y}" width="{w}" height="{h}" rx="{r}"/></clipPath>')
    d(i + "g", lg(i + "g", [(0, c[0]), (1, c[1])], 0, 0, 0.3, 1))
    d(i + "r", rg(i + "r", [(0, "#fff", 0.55), (0.4, c[0], 0.5), (1, c[0], 0)]))
    ah = h - 132 if big else h - 84
    o = (
        R(x, y + 5, w, h, r, "#05030F", 'filter="url(#b8)" opacity=".5"')
        + f'<g clip-path="url(#{i})">'
        + R(x, y, w, h, 0, f"url(#{i}g)")
    )
    o += f'<ellipse cx="{x+w/2}" cy="{y+ah*.52:.0f}" rx="{w*.62:.0f}" ry="{ah*.62:.0f}" fill="url(#{i}r)"/>'
    o += (
        "".join(
            f'<path d="M{x+w*k:.0f},{y-4} h{ww} l{-h*.22:.0f},{h} h-{ww} Z" fill="#fff" opacity=".07"/>'
            for k, ww in ((0.30, 22), (0.52, 44), (0.95, 26))
        )
        + art
    )
    o += (
        R(x, y + ah, w, h - ah, 0, "#14112E", 'opacity=".82"')
        + R(x, y + ah, w, 1, 0, "#fff", 'opacity=".18"')
        + "</g>"
        + R(
            x + 0.75,
            y + 0.75,
            w - 1.5,
            h - 1.5,
            r - 0.75,
            "none",
            'stroke="#fff" stroke-opacity=".24" stroke-width="1.500"',
        )
    )
    if big:
        o += t(x + 14, y + ah + 24, ell(title_, w - 28, 15, 600), 15, 600) + "".join(
            t(x + 14, y + ah + 44 + k * 17, l, 12.5, 400, "muted") for k, l in enumerate(wrap(desc, w - 28, 12.5)[:1])
        )
        if left:
            o += t(x + 14, y + ah + 63, left, 12.5, 400, "goldhi")
        o += btn(x + 12, y + h - 56, w - 24, price[1], bk, "M", cur_=price[0])
    else:
        o += t(x + 14, y + ah + 25, ell(title_, w - 28, 14, 600), 14, 600)
        o += btn(x + 12, y + h - 46, w - 24, price[1], bk, "S", cur_=price[0])
    if badge_:
        o += badge(x + 10, y + 10, badge_[0], badge_[1])
    if info:
        o += f'<circle cx="{x+w-22}" cy="{y+22}" r="13" fill="#0B0A1C" opacity=".5"/>' + ic(
            "info", x + w - 30, y + 14, 16, "text"
        )
    if time:
        o += (
            R(
                x + w - 12 - tw(time, 12, 600) - 30,
                y + ah - 30,
                tw(time, 12, 600) + 30,
                22,
                11,
                "#0B0A1C",
                'opacity=".72"',
            )
            + ic("clock", x + w - 12 - tw(time, 12, 600) - 25, y + ah - 26, 14, "cyan")
            + t(x + w - 18, y + ah - 14.5, time, 12, 600, "text", "end")
        )
    return o


def pile(c, x, y, n, s):
    P = [
        (0, 0, 1),
        (-0.62, 0.24, 0.8),
        (0.62, 0.24, 0.8),
        (-0.3, 0.46, 0.86),
        (0.32, 0.46, 0.86),
        (0, 0.30, 1.02),
        (-0.95, 0.5, 0.62),
        (0.95, 0.5, 0.62),
    ][:n]
    return "".join(cur(c, x + a * s - s * k / 2, y + b_ * s - s * k / 2, s * k) for a, b_, k in P)


def store():
    b = stage(W, H, hz=420, seed=3) + R(0, 0, W, H, 0, "#0B0A1C", 'opacity=".78"')
    x, y, w, h = 16, 16, 1104, 608
    b += popup(x, y, w, h, "Store", "store")
    # balances
    cx = x + w - 64
    for a in (
        ("coin", "86", None),
        ("headphone", "4", "04:05"),
        ("rp", "3,204,118", None),
        ("diamond", "12,480", None),
    ):
        c_ = chip(0, 0, a[0], a[1], sub=a[2], plus=False)
        ww = float(re.search(r'width="([\d.]+)"', c_).group(1))
        cx -= ww
        b += chip(cx, y + 14, a[0], a[1], sub=a[2], plus=False)
        cx -= 8
    # rail
    rx, ry, rw = x + 16, y + 80, 208
    M = [
        ("New", 0, 0, None),
        ("For you", 1, 1, None),
        (">Starter deals", 0, 0, None),
        (">Weekly picks", 1, 0, None),
        (">Season shelf", 0, 0, None),
        ("Card packs", 0, 0, "FREE"),
        ("Currency", 0, 0, None),
        ("Choice tickets", 0, 0, None),
        ("My store", 0, 1, "07:12"),
        ("Backdrops", 0, 0, None),
        ("Voice packs", 0, 0, None),
    ]
    cy = ry
    for l, on, nw, bd in M:
        if l[0] == ">":
            if on:
                b += railsel(rx + 12, cy, rw - 12, 36, 8)
            b += t(rx + 30, cy + 23, l[1:], 14, 600, "text" if on else "muted")
            cy += 40
        else:
            op = on
            if op:
                b += R(rx, cy, rw, 44, 12, "url(#g-second)") + R(
                    rx + 0.5, cy + 0.5, rw - 1, 43, 11.5, "none", f'stroke="{C["linehi"]}"'
                )
            b += t(rx + 16, cy + 27.5, l, 15, 600, "text")
            if bd and bd[0] != "0":
                b += badge(rx + rw - 40, cy + 12, bd, "green", 10, "end")
            elif bd:
                b += t(rx + rw - 38, cy + 27, bd, 12, 600, "goldhi", "end")
            b += ic("up" if op else "down", rx + rw - 30, cy + 14, 16, "muted")
            if nw:
                b += dot(rx + 16 + tw(l, 15, 600) + 10, cy + 16, 4)
            cy += 48
    b += R(x + 236, y + 65, 1, h - 66, 0, C["linehi"], 'opacity=".45"')
    # page
    px = x + 252
    pw = w - 252 - 16
    bn, ti, su = banner(px, y + 80, pw, 104, "pack")
    b += (
        bn
        + badge(px + 20, y + 96, "LIMITED", "gold")
        + t(px + 20, y + 142, "Static Hearts week", 22, 800)
        + t(px + 20, y + 166, "Every pack holds a Velvet Static card", 14)
    )
    # bonus points
    gy = y + 200
    gh = 320
    b += glass(px, gy, 128, gh, 12, 0.9) + t(px + 64, gy + 26, "Bonus points", 13, 600, "text", "middle")
    r = 42
    cxx, cyy = px + 64, gy + 88
    L = 2 * math.pi * r
    b += (
        f'<circle cx="{cxx}" cy="{cyy}" r="{r}" fill="none" stroke="#0B0A1C" stroke-width="11"/>'
        f'<circle cx="{cxx}" cy="{cyy}" r="{r}" fill="none" stroke="url(#g-neonp)" stroke-width="11" '
        f'stroke-linecap="round" stroke-dasharray="{L*.64:.1f} {L:.1f}" transform="rotate(-90 {cxx} {cyy})"/>'
        + t(cxx, cyy + 3, "320", 21, 800, "text", "middle")
        + t(cxx, cyy + 19, "of 500", 12, 400, "muted", "middle")
    )
    for k, (c_, n_, v_, ok) in enumerate((("headphone", "20", "300", 1), ("pack", "1", "500", 0))):
        q = gy + 152 + k * 80
        b += inset(px + 12, q, 104, 72)
        b += (cur(c_, px + 22, q + 20, 32) if c_ in CUR else pack(px + 24, q + 14, "velvet", 0.17)) + t(
            px + 66, q + 42, "×" + n_, 15, 600
        )
        b += R(px + 62, q + 50, 46, 16, 8, C["green"] if ok else C["line"]) + t(
            px + 85, q + 62, v_, 10.5, 600, "ink" if ok else "text", "middle"
        )
    # products
    gx = px + 144
    pwid = 200
    d("stc", f'<clipPath id="stc"><rect x="{gx-12}" y="{gy-12}" width="{x+w-gx+11}" height="{gh+30}"/></clipPath>')
    o = ""
    fan = (
        lambda X, Y: f'<g transform="rotate(-11 {X+40} {Y+110})">{cardS(X+2,Y+14,"rook","A",3,s=.94)}</g>'
        f'<g transform="rotate(11 {X+110} {Y+110})">{cardS(X+68,Y+14,"saffira","S",4,s=.94)}</g>'
    )
    o += prod(
        gx,
        gy,
        pwid,
        gh,
        fan(gx + 24, gy + 22),
        "First Encore Set",
        "2 cards, 300 diamonds",
        ("diamond", "980"),
        "1 of 1 left",
        ("NEW", "primary"),
        "gold",
        ("#B0285A", "#2A0F3A"),
        time="2 d 04 h",
    )
    o += prod(
        gx + 212,
        gy,
        pwid,
        gh,
        pack(gx + 212 + 28, gy + 22, "lantern", 0.56, -9) + pack(gx + 212 + 78, gy + 26, "lantern", 0.56, 8),
        "Lantern Road ×10",
        "One S card guaranteed",
        ("diamond", "2,700"),
        "Buy any number",
        None,
        "gold",
        ("#E8632E", "#3A1340"),
    )
    q = gx + 424
    sh = (gh - 12) / 2
    o += prod(
        q,
        gy,
        pwid,
        sh,
        pile("diamond", q + 100, gy + 30, 3, 44),
        "300 diamonds",
        "",
        (None, "€ 4.99"),
        None,
        None,
        "gold",
        ("#2A7BE0", "#141B52"),
        info=False,
        big=False,
    )
    o += prod(
        q,
        gy + sh + 12,
        pwid,
        sh,
        pile("headphone", q + 100, gy + sh + 12 + 30, 3, 44),
        "30 tickets",
        "",
        ("diamond", "120"),
        None,
        ("FREE", "green") if 0 else None,
        "gold",
        ("#1FA37A", "#10283F"),
        info=False,
        big=False,
    )
    q = gx + 636
    o += prod(
        q,
        gy,
        pwid,
        sh,
        pile("rp", q + 60, gy + 30, 3, 44),
        "50,000 points",
        "",
        ("diamond", "200"),
        None,
        None,
        "gold",
        ("#7A4BF0", "#1D1650"),
        info=False,
        big=False,
    )
    o += prod(
        q,
        gy + sh + 12,
        pwid,
        sh,
        pile("coin", q + 60, gy + sh + 12 + 30, 3, 44),
        "10 coins",
        "",
        ("diamond", "90"),
        None,
        None,
        "gold",
        ("#E08A2A", "#3A1F2A"),
        info=False,
        big=False,
    )
    b += f'<g clip-path="url(#stc)">{o}</g>'
    d("sright", lg("sright", [(0, "#1E1A42", 0), (1, "#1E1A42", 0.95)], 0, 0, 1, 0))
    b += R(x + w - 74, gy - 8, 73, gh + 22, 0, "url(#sright)") + icbtn(x + w - 52, gy + gh / 2 - 20, "next")
    # foot
    fy = y + h - 68
    b += (
        btn(px, fy + 12, 132, "Drop rates", "second", "S", icon="chart")
        + btn(px + 140, fy + 12, 132, "Daily shop", "second", "S", icon="calendar")
        + btn(px + 280, fy + 12, 148, "Free bonus", "second", "S", icon="film")
        + badge(px + 420, fy + 4, "READY", "green", 9, "end")
    )
    b += t(x + w - 20, fy + 35, "Prices include tax. Cards are drawn at random.", 12, 400, "muted", "end")
    save("screen-menu-store", W, H, b, title="Kestrava – store")


TEAM = [
    ("ilsabet", "R", 27, "Vocal"),
    ("norrin", "S", 4, "Rap"),
    ("vessaly", "S", 3, "Vocal"),
    ("toma", "A", 5, "Dance"),
    ("ysenne", "B", 2, "Dance"),
] + [(None, "", 0, q) for q in ("Vocal", "Rap", "Dance", "Vocal")]
LIST = [
    ("hanae", "R", 3, "new", None),
    ("saffira", "R", 12, "lock", None),
    ("ilsabet", "R", 27, "equip", None),
    ("kitsel", "S", 3, None, None),
    ("norrin", "S", 4, "equip", None),
    ("oriah", "S", 2, None, None),
    ("vessaly", "S", 3, "equip", None),
    ("pomelline", "S", 1, "new", None),
    ("toma", "A", 5, "equip", None),
    ("fenrisa", "A", 4, "lock", None),
    ("dex", "A", 3, None, None),
    ("wrenna", "A", 2, None, None),
    ("lucan", "A", 2, None, None),
    ("tamsa", "A", 1, None, None),
    ("ysenne", "B", 2, "equip", None),
    ("bastian", "B", 4, None, None),
    ("quillon", "B", 3, None, None),
    ("jorund", "B", 2, None, None),
    ("marisol", "B", 1, None, None),
    ("solenne", "C", 3, None, None),
    ("rook", "C", 2, None, None),
    ("emeric", "C", 1, None, None),
]


def invbg():
    return stage(W, H, hz=420, seed=3) + R(0, 0, W, H, 0, "#0B0A1C", 'opacity=".62"')


def listhead(x, y, w, sort="Highest grade", side=True):
    o = t(x + 16, y + 31, "My cards", 16, 800) + t(
        x + 16 + tw("My cards", 16, 800) + 12, y + 31, "128 / 200", 13, 600, "muted"
    )
    o += btn(x + w - 16 - 164, y + 8, 164, sort, "second", "S", icon="sort")
    return o


def inventory():
    b = invbg() + topbar("Cards")
    x, y, w, h = 24, 72, 1088, 268
    b += glass(x, y, w, h, 16, 0.82)
    b += f'<g opacity=".9">{em("aurora",x+16,y+10,36)}</g>' + t(x + 64, y + 35, "Aurora Nine", 20, 800)
    nx = x + 64 + tw("Aurora Nine", 20, 800) + 16
    b += btn(nx, y + 10, 132, "Full group", "second", "S", icon="people")
    b += dots(x + w / 2 + 30, y + 28, 5, 0) + icbtn(x + w - 56, y + 8, "help")
    cx = x + (w - (9 * 92 + 8 * 10)) / 2
    b += icbtn(x + 16, y + 54 + 45, "back") + icbtn(x + w - 56, y + 54 + 45, "next")
    for i, (n, g, l, p) in enumerate(TEAM):
        q = cx + i * 102
        b += cardS(q, y + 54, n, g, l, gp="aurora") if n else slotS(q, y + 54)
        b += t(q + 46, y + 201, p, 12, 400, "muted", "middle")
    fy = y + h - 60
    for q, wd, ic_, c_, a_, v_, bo in (
        (x + 16, 220, "star", "gold", "Deck grade", "A", "+12 %"),
        (x + 244, 252, "spark", "pinkhi", "Theme", "Midnight Parade 4", "+8 %"),
    ):
        b += (
            inset(q, fy, wd, 48)
            + ic(ic_, q + 14, fy + 13, 22, c_)
            + t(q + 46, fy + 20, a_, 12, 400, "muted")
            + t(q + 46, fy + 37, v_, 14, 600)
            + t(q + wd - 14, fy + 31, bo, 15, 800, "green", "end")
        )
    b += (
        btn(x + w - 16 - 168, fy, 168, "Auto-equip", "primary", "M", icon="wand")
        + btn(x + w - 16 - 168 - 8 - 152, fy, 152, "Unequip all", "second", "M", icon="eject")
        + btn(x + w - 16 - 168 - 8 - 152 - 8 - 132, fy, 132, "Themes", "second", "M", icon="swap")
    )
    # list
    y2 = 352
    w2 = 900
    h2 = 272
    b += glass(x, y2, w2, h2, 16, 0.82) + listhead(x, y2, w2)
    tx = x + w2 - 16 - 164 - 16
    for l, on in (("Group only", 0), ("Materials first", 0), ("Locked first", 1)):
        ww = tw(l, 13) + 34
        tx -= ww
        b += check(tx, y2 + 16, on, 20) + t(tx + 28, y2 + 31, l, 13, 400, "text" if on else "muted")
        tx -= 14
    d("invc", f'<clipPath id="invc"><rect x="{x+1}" y="{y2+46}" width="{w2-2}" height="{h2-47}"/></clipPath>')
    o = ""
    for i, (n, g, l, m, gp) in enumerate(LIST):
        q = x + 16 + (i // 2) * 83
        r = y2 + 52 + (i % 2) * 110
        o += cardS(q, r, n, g, l, m, 0.8, gp=gp)
    b += f'<g clip-path="url(#invc)">{o}</g>'
    # side buttons
    for i, (k, l, c_, nw) in enumerate(
        (
            ("people", "Groups", "cyan", 0),
            ("book", "Collection", "violethi", 1),
            ("tag", "Sell cards", "redhi", 0),
            ("store", "Get cards", "gold", 0),
        )
    ):
        q = y2 + i * 70
        b += (
            glass(936, q, 176, 62, 12, 0.86)
            + ic(k, 952, q + 18, 26, c_)
            + t(990, q + 36, l, 15, 600)
            + (dot(1108, q + 4) if nw else "")
        )
    save("screen-menu-inventory", W, H, b, title="Kestrava – cards, group page")


def inventory_card():
    b = invbg() + topbar("Cards")
    x, y, w, h = 24, 72, 576, 552
    b += glass(x, y, w, h, 16, 0.82)
    b += cardL(x + 22, y + 22, "saffira", "R", 12, "Static Hearts")
    q = x + 270
    qw = w - 270 - 20
    b += (
        t(q, y + 46, "Saffirene", 24, 800)
        + em("velvet", q, y + 58, 18)
        + t(q + 24, y + 72, "Velvet Static", 14, 400, "muted")
    )
    b += icbtn(x + w - 60, y + 20, "lock", 40)
    for i, (l, v_, p, f, dl) in enumerate(
        (("Score", "1,240", 0.78, "url(#g-neonp)", "+86"), ("Energy", "860", 0.54, "url(#g-neonc)", ""))
    ):
        r = y + 96 + i * 52
        b += (
            t(q, r + 14, l, 13, 400, "muted")
            + t(q + qw, r + 15, v_, 17, 800, a="end")
            + gauge(q, r + 24, qw, p, f, h=10)
        )
        if dl:
            b += t(q + qw - tw(v_, 17, 800) - 10, r + 14, dl, 13, 600, "green", "end")
    b += (
        inset(q, y + 206, qw, 132)
        + ic("spark", q + 14, y + 220, 20, "pinkhi")
        + t(q + 42, y + 235, "Static Hearts", 15, 600)
        + badge(q + qw - 12, y + 222, "THEME", "cyan", 10, "end")
    )
    b += para(
        q + 14,
        y + 262,
        wrap("Perfect notes score 6 % more when three or more Velvet Static cards share a deck.", qw - 28, 13),
        13,
        400,
        "muted",
        lh=1.5,
    )
    b += t(q + 14, y + 326, "2 of 3 cards in this deck", 12.5, 600, "goldhi")
    by = y + 358
    b += R(x + 20, by - 1, w - 40, 1, 0, C["linehi"], 'opacity=".4"')
    bw = (w - 48) / 2
    b += btn(x + 20, by + 14, bw, "Power up", "primary", "L", icon="power") + btn(
        x + 28 + bw, by + 14, bw, "Put in deck", "cyan", "L", icon="check"
    )
    b += (
        btn(x + 20, by + 78, bw, "Swap theme", "second", "M", icon="swap")
        + count(x + 20 + bw - 6, by + 82, "3")
        + btn(x + 28 + bw, by + 78, bw, "Artist info", "second", "M", icon="info")
    )
    b += btn(x + 20, by + 134, bw, "Sell for 1,200", "second", "M", cur_="rp") + btn(
        x + 28 + bw, by + 134, bw, "Full picture", "second", "M", icon="image"
    )
    x2 = 612
    w2 = 500
    b += glass(x2, y, w2, h, 16, 0.82) + listhead(x2, y, w2)
    d("invd", f'<clipPath id="invd"><rect x="{x2+1}" y="{y+48}" width="{w2-2}" height="{h-49}"/></clipPath>')
    o = ""
    for i, (n, g, l, m, gp) in enumerate(LIST):
        cx = x2 + 18 + (i % 5) * 92
        r = y + 58 + (i // 5) * 126
        o += cardS(cx, r, n, g, l, m, 0.9, sel=(i == 1), gp=gp)
    b += f'<g clip-path="url(#invd)">{o}</g>' + scrollbar(x2 + w2 - 14, y + 58, h - 74, 0, 0.5)
    save("screen-menu-inventory-card", W, H, b, title="Kestrava – cards, one card selected")


# ==================== sheet
SW = 1600


def sec(x, y, n, title_, w=None, note=""):
    w = w or 736
    o = t(x, y, f"{n:02d}", 13, 800, "pinkhi") + t(x + 28, y, title_, 18, 800)
    if note:
        o += t(x + w, y, note, 12, 400, "muted", "end")
    return o + R(x, y + 12, w, 2, 1, "url(#g-beaml)", 'opacity=".6"')


def cap(x, y, s, a="middle", c="muted"):
    return t(x, y, s, 12, 400, c, a)


def menu(x, y, w, items, on=None, h=40):
    H_ = len(items) * h + 16
    o = (
        R(x, y, w, H_, 12, "#1A1738", 'filter="url(#sh2)"')
        + R(x, y, w, H_, 12, "url(#g-panel)")
        + R(x + 0.5, y + 0.5, w - 1, H_ - 1, 11.5, "none", f'stroke="{C["linehi"]}"')
    )
    for i, (k, l) in enumerate(items):
        q = y + 8 + i * h
        if i == on:
            o += railsel(x + 8, q, w - 16, h, 8)
        o += (ic(k, x + 20, q + h / 2 - 10, 20, "cyan" if i == on else "muted") if k else "") + t(
            x + (52 if k else 24), q + h / 2 + 5, l, 14, 600, "text" if i == on else "muted"
        )
        if k and l == "Messages":
            o += dot(x + w - 24, q + h / 2, 5)
    return o


def sheet():
    L, Rr = 40, 824
    y = 56
    b = ""
    H_ = 2736
    b += R(0, 0, SW, H_, 0, "night")
    p, pw = wordpath("KESTRAVA")
    b += (
        mark(74, 56, 0.92)
        + f'<path transform="translate(132,92) scale({300/pw:.5f})" d="{p}" fill="url(#g-logo)"/>'
        + t(452, 91, "Interface kit", 22, 600, "muted")
    )
    b += t(SW - 40, 70, "Design size 1136 × 640  ·  8 px grid  ·  radius 12", 14, 400, "muted", "end") + t(
        SW - 40, 92, "Bright fill = Plum text.  Dark fill = white text.", 14, 400, "text", "end"
    )
    # colours
    y = 156
    b += sec(L, y, 1, "Colours", SW - 80)
    sw = [
        ("Ink", "deep"),
        ("Night", "night"),
        ("Dusk", "dusk"),
        ("Field", "raise_"),
        ("Line", "line"),
        ("Edge", "linehi"),
        ("Faint", "faint"),
        ("Muted", "muted"),
        ("Text", "text"),
        ("Plum", "ink"),
        ("Pink", "pink"),
        ("Cyan", "cyan"),
        ("Gold", "gold"),
        ("Green", "green"),
        ("Red", "red"),
        ("Violet", "violet"),
    ]
    for i, (n, k) in enumerate(sw):
        x = L + i * 95.2
        f = {
            "pink": "url(#g-primary)",
            "cyan": "url(#g-cyan)",
            "gold": "url(#g-gold)",
            "green": "url(#g-green)",
            "red": "url(#g-danger)",
            "violet": "url(#g-violet)",
        }.get(k, C[k])
        b += (
            R(x, y + 28, 84, 52, 12, f)
            + R(x + 0.5, y + 28.5, 83, 51, 11.5, "none", 'stroke="#fff" stroke-opacity=".16"')
            + t(x + 2, y + 98, n, 13, 600)
            + t(x + 2, y + 114, C[k], 11.5, 400, "muted")
        )
    # type
    y = 310
    b += sec(L, y, 2, "Type", SW - 80, "Sora for show, Noto Sans CJK for reading")
    X = L
    for sz, w_, n, s_ in (
        (30, 800, "Display 30", "PLAY"),
        (24, 800, "Title L 24", "Saffirene"),
        (20, 800, "Title 20", "Card space is full"),
        (17, 800, "Number 17", "1,240"),
        (15, 600, "Label 15", "Weekly League"),
        (13, 600, "Small label 13", "Calibrate"),
    ):
        b += t(X, y + 56, s_, sz, w_) + cap(X, y + 80, n, "start")
        X += max(tw(s_, sz, w_), tw(n, 12)) + 26
    b += t(X, y + 56, "Reading text in every language", 15) + cap(X, y + 80, "Body 15 / 24", "start")
    X += 228
    b += t(X, y + 56, "カードが足りません", 15, 700) + cap(X, y + 80, "JP", "start")
    X += 146
    b += t(X, y + 56, "카드 공간이 가득 찼습니다", 15, 700, lang="KR") + cap(X, y + 80, "KR", "start")
    X += 196
    b += t(X, y + 56, "卡片空间已满", 15, 700, lang="SC") + cap(X, y + 80, "CN", "start")
    # buttons
    y = 432
    b += sec(L, y, 3, "Buttons", SW - 80, "Heights 56 · 48 · 36 · smallest width 96")
    cols = ["normal", "hover", "down", "focus", "off"]
    for i, c_ in enumerate(("Normal", "Hover", "Pressed", "Keyboard focus", "Disabled")):
        b += cap(L + 104 + i * 160 + 74, y + 36, c_)
    for j, (k, l, s_) in enumerate(
        (
            ("primary", "Confirm", "Primary"),
            ("second", "Cancel", "Secondary"),
            ("danger", "Sell cards", "Danger"),
            ("cyan", "Take", "Positive"),
        )
    ):
        r = y + 50 + j * 64
        b += t(L, r + 29, s_, 14, 600, "muted")
        for i, st_ in enumerate(cols):
            b += btn(L + 104 + i * 160, r, 148, l, k, "M", state=st_)
    r = y + 50 + 4 * 64
    b += t(L, r + 29, "Price", 14, 600, "muted")
    for i, st_ in enumerate(cols):
        b += btn(L + 104 + i * 160, r, 148, "2,700", "gold", "M", cur_="diamond", state=st_)
    X = L + 104 + 5 * 160 + 40
    b += (
        btn(X, y + 50, 240, "Play", "primary", "L", icon="play")
        + cap(X + 120, y + 124, "L  56")
        + btn(X + 264, y + 54, 144, "Confirm", "primary", "M")
        + cap(X + 336, y + 124, "M  48")
        + btn(X + 424, y + 60, 112, "Take", "cyan", "S")
        + cap(X + 480, y + 124, "S  36")
    )
    b += btn(X, y + 146, 168, "2,700", "second", "M", cur_="diamond") + cap(
        X, y + 212, "Too expensive: dark, still opens the store", "start"
    )
    b = b.replace(">Too expensive: dark", ">Cannot afford: dark")
    b += btn(X + 264, y + 146, 128, "Themes", "second", "M", icon="swap") + btn(
        X + 408, y + 146, 128, "Free", "green", "M", icon="gift"
    )
    for i, (st_, l) in enumerate((("normal", "Normal"), ("hover", "Hover"), ("down", "Pressed"), ("off", "Disabled"))):
        b += icbtn(X + i * 64, y + 240, "close", state=st_) + cap(X + 20 + i * 64, y + 298, l)
    for i, k in enumerate(("back", "next", "help", "menu")):
        b += icbtn(X + 288 + i * 56, y + 240, k)
    b += icbtn(X + 512, y + 240, "mail", new=True) + cap(X + 420, y + 298, "Icon button 40, mark at the corner")
    # choice controls
    y = 830
    b += sec(L, y, 4, "Tabs and choices")
    b += tabbar(L + 4, y + 34, [128, 128, 128], ["Daily", "Weekly", "Season"], 0, (2,)) + cap(
        L + 200, y + 98, "Tab bar 48: filled cyan is the current page"
    )
    b += seg(L + 432, y + 34, 150, ["On", "Off"], 0) + seg(L + 432, y + 82, 300, ["Large", "Medium", "Small"], 1)
    b += "" + cap(L + 598, y + 59, "Segment 40", "start")
    q = y + 142
    for i, (f, l) in enumerate(
        (
            (toggle(L, q), "On"),
            (toggle(L + 72, q, False), "Off"),
            (toggle(L + 144, q, True, True), "Disabled"),
            (check(L + 232, q + 2), "On"),
            (check(L + 280, q + 2, False), "Off"),
            (check(L + 328, q + 2, True, 24, True), "Disabled"),
            (radio(L + 400, q + 2), "On"),
            (radio(L + 448, q + 2, False), "Off"),
            (radio(L + 496, q + 2, True, True), "Disabled"),
        )
    ):
        b += f + cap([L + 26, L + 98, L + 170, L + 244, L + 292, L + 340, L + 412, L + 460, L + 508][i], q + 48, l)
    b += check(L + 576, q + 2) + t(L + 610, q + 19, "Hide for today", 14)
    # lists
    b += sec(Rr, y, 5, "Menus")
    b += menu(Rr, y + 34, 176, [("", "Lowest grade"), ("", "Highest grade"), ("", "Newest")], 1) + cap(
        Rr + 88, y + 190, "Drop-down"
    )
    b += menu(
        Rr + 192,
        y + 34,
        200,
        [
            ("help", "Help"),
            ("calendar", "Attendance"),
            ("horn", "Notices"),
            ("faders", "Settings"),
            ("mail", "Messages"),
        ],
        0,
    ) + cap(Rr + 292, y + 268, "More menu")
    b += (
        R(Rr + 416, y + 34, 0.1, 0.1)
        + railsel(Rr + 416, y + 34, 150, 40, 8)
        + t(Rr + 434, y + 59, "Selected", 14, 600)
        + t(Rr + 434, y + 103, "Normal", 14, 600, "muted")
        + R(Rr + 416, y + 122, 150, 40, 8, "#fff", 'opacity=".07"')
        + t(Rr + 434, y + 147, "Hover", 14, 600)
        + cap(Rr + 491, y + 190, "Rail item")
    )
    b += (
        R(Rr + 590, y + 34, 146, 44, 12, "url(#g-second)")
        + R(Rr + 590.5, y + 34.5, 145, 43, 11.5, "none", f'stroke="{C["linehi"]}"')
        + t(Rr + 606, y + 61, "For you", 15, 600)
        + dot(Rr + 672, y + 50, 4)
        + ic("up", Rr + 706, y + 48, 16, "muted")
    )
    b += (
        t(Rr + 606, y + 109, "Card packs", 15, 600)
        + ic("down", Rr + 706, y + 96, 16, "muted")
        + cap(Rr + 663, y + 190, "Fold-out group")
    )
    # fields, rows
    y = 1130
    b += sec(L, y, 6, "Text field and list row")
    for i, (f, l) in enumerate(
        (
            (field(L, y + 34, 176, ph="Nickname"), "Empty"),
            (field(L + 187, y + 34, 176, "Orrin", "", "focus"), "Typing"),
            (field(L + 374, y + 34, 176, "Orrin_Vale"), "Filled"),
            (field(L + 561, y + 34, 176, "Or", "", "error", err=None), "Error"),
        )
    ):
        b += f
    b += ic("warn", L + 700, y + 48, 20, "red") + t(L + 563, y + 100, "At least 3 letters", 12, 400, "redhi")
    for i, l in enumerate(("Empty", "Typing", "Filled")):
        b += cap(L + 88 + i * 187, y + 100, l)
    for i, (st_, l, s_) in enumerate(
        (
            ("normal", "Weekly league reward", "League desk"),
            ("hover", "Weekly league reward", "Hover"),
            ("sel", "Weekly league reward", "Selected"),
        )
    ):
        r = y + 122 + i * 72
        b += row(
            L, r, 736, "trophy", l, s_, btn(L + 736 - 128, r + 14, 112, "Take", "cyan", "S"), state=st_, ic_c="gold"
        )
    # badges, gauges
    b += sec(Rr, y, 7, "Marks, gauges and pages")
    X = Rr
    for s_, k in (("NEW", "primary"), ("FREE", "green"), ("EVENT", "gold"), ("LIMITED", "gold"), ("THEME", "cyan")):
        b += badge(X, y + 38, s_, k)
        X += tw(s_, 11, 800) + 36
    b += (
        dot(Rr + 420, y + 48)
        + cap(Rr + 420, y + 78, "New mark")
        + count(Rr + 496, y + 48, "3")
        + count(Rr + 536, y + 48, "12")
        + count(Rr + 582, y + 48, "99+")
        + cap(Rr + 540, y + 78, "Counter")
        + cap(Rr + 170, y + 78, "Badge: slanted 14°, only for good news")
    )
    b += dots(Rr + 690, y + 48, 4, 1) + cap(Rr + 690, y + 78, "Page dots")
    q = y + 112
    b += (
        gauge(Rr, q, 220, 0.12)
        + gauge(Rr, q + 26, 220, 0.6)
        + gauge(Rr, q + 52, 220, 0.8, "url(#g-neonc)")
        + gauge(Rr, q + 78, 220, 1, "url(#g-neong)")
        + cap(Rr + 110, q + 112, "Gauge 10: progress, energy, full")
    )
    b += (
        slider(Rr + 270, q + 6, 200, 0.4)
        + slider(Rr + 270, q + 46, 200, 0.5, steps=5)
        + slider(Rr + 270, q + 86, 200, 0.7, off=True)
        + cap(Rr + 370, q + 112, "Slider, stepped, disabled")
    )
    cx_, cy_, r_ = Rr + 560, q + 44, 38
    LL = 2 * math.pi * r_
    b += (
        f'<circle cx="{cx_}" cy="{cy_}" r="{r_}" fill="none" stroke="#0B0A1C" stroke-width="11"/>'
        f'<circle cx="{cx_}" cy="{cy_}" r="{r_}" fill="none" stroke="url(#g-neonp)" stroke-width="11" '
        f'stroke-linecap="round" stroke-dasharray="{LL*.64:.1f} {LL:.1f}" '
        f'transform="rotate(-90 {cx_} {cy_})"/>'
        + t(cx_, cy_ + 7, "64", 20, 800, "text", "middle")
        + cap(cx_, q + 112, "Ring")
    )
    b += (
        scrollbar(Rr + 650, q - 4, 94, 0.2, 0.4)
        + scrollbar(Rr + 684, q - 4, 94, 0.2, 0.4, "hover")
        + cap(Rr + 670, q + 112, "Scroll bar")
    )
    q = y + 248
    b += (
        toast(Rr, q, "Deck saved.", "ok", 172)
        + toast(Rr + 184, q, "New songs tonight.", "info", 214)
        + toast(Rr, q + 60, "Card space is almost full.", "warn", 262)
        + toast(Rr + 274, q + 60, "No connection.", "error", 190)
    )
    b += tip(Rr + 420, q - 2, ["A new ticket arrives", "every 10 minutes."], 176)
    for i in range(3):
        b += spinner(Rr + 640 + 0, q + 22, 72, 0) if i == 0 else ""
    b += cap(Rr + 640, q + 76, "Loading")
    # currency
    y = 1548
    b += sec(L, y, 8, "Currencies")
    X = L
    for k, v_, sb, pl in (
        ("diamond", "12,480", None, True),
        ("rp", "3,204,118", None, True),
        ("headphone", "4", "04:05", True),
        ("coin", "86", None, True),
        ("mic", "7", None, False),
    ):
        c_ = chip(X, y + 36, k, v_, sub=sb, plus=pl)
        b += c_
        X += float(re.search(r'width="([\d.]+)"', c_).group(1)) + 10
    for i, (k, l) in enumerate(
        (
            ("diamond", "Diamond"),
            ("rp", "Rhythm point"),
            ("headphone", "Headphone ticket"),
            ("coin", "Coin"),
            ("mic", "Microphone"),
        )
    ):
        b += (
            cur(k, L + i * 126 + 12, y + 92, 56)
            + cur(k, L + i * 126 + 76, y + 96, 24)
            + cur(k, L + i * 126 + 78, y + 126, 18)
            + cap(L + i * 126 + 50, y + 170, l)
        )
    c_ = chip(L + 620, y + 100, "headphone", "12", sub="MAX", full=True, plus=False)
    b += c_ + cap(L + 678, y + 170, "Tickets full")
    # emblems + icons
    b += sec(Rr, y, 9, "Groups and icons")
    for i, k in enumerate(EM):
        b += em(k, Rr + i * 148 + 50, y + 32, 40) + cap(Rr + i * 148 + 70, y + 92, GN[k])
    names = list(I)
    for i, k in enumerate(names):
        b += ic(k, Rr + 2 + (i % 25) * 29.6, y + 112 + (i // 25) * 36, 22)
    # cards
    y = 1768
    b += sec(L, y, 10, "Cards", SW - 80, "L 226 × 318  ·  S 92 × 130  ·  frame colour = grade")
    b += cardL(L + 6, y + 40, "ilsabet", "R", 27, "Midnight Parade") + cardL(
        L + 254, y + 40, "hanae", "S", 4, "Lantern Road"
    )
    X = L + 510
    for i, (n, g, l, m, c_, kw) in enumerate(
        (
            ("norrin", "A", 3, "equip", "In deck", {}),
            ("saffira", "S", 2, "lock", "Locked", {}),
            ("pomelline", "B", 1, "new", "New", {}),
            ("dex", "A", 4, "material", "Material", {}),
            ("kitsel", "S", 4, None, "Selected", {"sel": True}),
            ("oriah", "C", 1, None, "Not usable", {"gray": True}),
        )
    ):
        b += cardS(X + i * 112, y + 34, n, g, l, m, **kw) + cap(X + i * 112 + 46, y + 186, c_)
    b += slotS(X + 672, y + 34) + cap(X + 718, y + 186, "Empty slot")
    for i, g in enumerate("CBASR"):
        b += grade_tag(X + i * 46, y + 216, g, 1.35)
    b += cap(X + 109, y + 276, "Grades C, B, A, S, R")
    b += (
        stars(X + 284, y + 226, 3, "S", 7, 17)
        + stars(X + 284, y + 248, 5, "A", 7, 17)
        + cap(X + 318, y + 276, "Level 1–5")
    )
    b += R(
        X + 404, y + 224, 0.1, 0.1
    ) + f'<path d="M{X+408},{y+227} h34 l6,8 l-6,8 h-34 l-6,-8 Z" fill="#492' 'C91" stroke="#FFE6F4" stroke-width="1.200"/>' + t(
        X + 425, y + 240, "27", 13, 800, a="middle"
    ) + cap(
        X + 425, y + 276, "Level of R"
    )
    for i, m in enumerate(("equip", "lock", "new", "material")):
        b += smark(X + 492 + i * 30, y + 235, m)
    b += cap(X + 537, y + 276, "Card marks")
    b += (
        pack(X + 620, y + 214, "velvet", 0.42)
        + pack(X + 706, y + 214, "comet", 0.42)
        + pack(X + 792, y + 214, "aurora", 0.42)
    )
    b += cap(X + 746, y + 338, "Card packs: group colours")
    b += para(
        X,
        y + 312,
        [
            "A card is always shown whole, never cropped or tinted,",
            "except in masked lists. Text sits on the lower scrim only.",
        ],
        13,
        400,
        "muted",
    )
    # popups
    y = 2168
    b += sec(L, y, 11, "Popup frame", SW - 80, "S 480  ·  M 560  ·  L 912 × 576  ·  XL 1104 × 608")
    x = L
    q = y + 52
    b += popup(x, q, 480, 288, "Season 3 starts", "horn")
    b += (
        para(
            x + 240,
            q + 118,
            ["Thirteen Lanterns open the new season", "with four songs. Your rank starts again."],
            15,
            400,
            "text",
            "middle",
            1.6,
        )
        + R(x + 20, q + 199, 440, 1, 0, C["linehi"], 'opacity=".4"')
        + btn(x + 120, q + 220, 240, "Got it", "primary", "M")
    )
    x = L + 504
    b += popup(x, q, 560, 288, "Sell 12 cards?", "tag")
    b += (
        inset(x + 24, q + 84, 512, 88)
        + cur("rp", x + 280 - (tw("+14,400", 30, 800) + 56) / 2, q + 106, 44)
        + t(x + 280 - (tw("+14,400", 30, 800) + 56) / 2 + 56, q + 139, "+14,400", 30, 800)
        + R(x + 20, q + 199, 520, 1, 0, C["linehi"], 'opacity=".4"')
        + btn(x + 24, q + 220, 248, "Keep them", "second", "M")
        + btn(x + 288, q + 220, 248, "Sell", "danger", "M")
    )
    # anatomy
    x = L + 1100
    b += t(x, q + 18, "Anatomy", 15, 800)
    for i, (a_, c_) in enumerate(
        (
            ("Beam", "3 px, pink to cyan, on the top edge"),
            ("Title bar", "64 high, icon tile 36, title 20, close 40"),
            ("Body", "24 inside margin, text 15 / 24, centred up to 3 lines"),
            ("Foot", "88 high, hairline above, buttons 48"),
            ("1 button", "240 wide, centred, pink"),
            ("2 buttons", "equal width, 16 apart, answer on the right"),
            ("Backdrop", "Ink 66–74 % over the blurred scene"),
            ("Corner", "16 outside, 12 inside, 8 innermost"),
        )
    ):
        b += t(x, q + 50 + i * 29, a_, 13, 600, "cyanhi") + t(x + 84, q + 50 + i * 29, c_, 13, 400, "muted")
    # bars
    y = 2560
    b += sec(L, y, 12, "Top bar and dock", SW - 80, "Top bar 64, always the same order")
    b += (
        f'<svg x="{L}" y="{y+28}" width="1136" height="64" viewBox="0 0 1136 64">'
        + R(0, 0, 1136, 64, 12, "#1B1740")
        + topbar()
        + "</svg>"
    )
    b += glass(L, y + 112, 808, 72, 16, 0.86) if 0 else ""
    b += play(L + 1168, y + 30, 256, 96) + cap(L + 1296, y + 152, "The one large pink button of the lobby")
    b += cap(
        L,
        y + 116,
        "Profile, name and league left; diamonds, points, tickets, coins, messages and menu right. Scenes "
        "below the lobby show a back button and the scene name instead of the profile.",
        "start",
    )
    save("kit-components", SW, H_, b, title="Kestrava – interface kit")


# ==================== popups
def foot(x, y, w, h):
    return R(x + 20, y + h - 89, w - 40, 1, 0, C["linehi"], 'opacity=".4"')


def rays(cx, cy, r, c="#FFE7A6", n=14, op=0.22):
    o = ""
    for i in range(n):
        a = i * 2 * math.pi / n
        b_ = a + math.pi / n * 0.8
        o += (
            f"M{cx:.0f},{cy:.0f} L{cx+r*math.cos(a):.0f},{cy+r*math.sin(a):.0f} "
            f"L{cx+r*math.cos(b_):.0f},{cy+r*math.sin(b_):.0f} Z "
        )
    i = f"ry{int(cx)}"
    d(i, rg(i, [(0, c, 0.9), (1, c, 0)], f"{cx:.0f}", f"{cy:.0f}", f"{r:.0f}", "userSpaceOnUse"))
    return f'<path d="{o}" fill="url(#{i})" opacity="{op}"/>'


def popups():
    Wd, Hh = 1600, 1520
    b = R(0, 0, Wd, Hh, 0, "night")
    b += (
        mark(62, 44, 0.62)
        + t(104, 72, "Popup patterns", 26, 800)
        + t(Wd - 40, 70, "Pick one pattern, fill it, add nothing.", 14, 400, "muted", "end")
    )

    def lab(x, y, n, s_):
        return t(x, y, n, 15, 800, "cyanhi") + t(x + tw(n, 15, 800) + 12, y, s_, 13, 400, "muted")

    # row 1
    y = 150
    x = 40
    b += lab(x, y - 18, "Notice", "one fact, one button")
    b += popup(x, y, 480, 300, "Update tonight", "horn")
    b += (
        para(
            x + 240,
            y + 112,
            ["Kestrava rests from 02:00 to 03:00.", "Songs you start before that can be finished."],
            15,
            400,
            "text",
            "middle",
            1.6,
        )
        + check(x + 172, y + 164)
        + t(x + 206, y + 181, "Hide for today", 14)
        + foot(x, y, 480, 300)
        + btn(x + 120, y + 232, 240, "Got it", "primary", "M")
    )
    x = 560
    b += lab(x, y - 18, "Progress", "never a spinner alone")
    b += popup(x, y, 480, 300, "Getting songs", "note", x_=False)
    b += (
        t(x + 24, y + 108, "12 of 31 songs", 15, 600)
        + t(x + 456, y + 108, "38.7%", 15, 600, "cyanhi", "end")
        + gauge(x + 24, y + 122, 432, 0.387, h=12)
        + ic("star", x + 24, y + 156, 16, "gold")
        + para(x + 48, y + 169, ["Tip: lock a card to keep it out of every sale."], 13, 400, "muted")
        + foot(x, y, 480, 300)
        + btn(x + 120, y + 232, 240, "Cancel", "second", "M")
    )
    x = 1080
    b += lab(x, y - 18, "Problem", "say what happened, offer the way out")
    b += popup(x, y, 480, 300, "No connection", "warn")
    b += (
        para(
            x + 240,
            y + 112,
            ["The server did not answer.", "Your last result is saved and will be sent again."],
            15,
            400,
            "text",
            "middle",
            1.6,
        )
        + t(x + 240, y + 180, "Code 1007", 12, 400, "muted", "middle")
        + foot(x, y, 480, 300)
        + btn(x + 24, y + 232, 208, "To the title", "second", "M")
        + btn(x + 248, y + 232, 208, "Try again", "primary", "M")
    )
    # row 2
    y = 540
    x = 40
    b += lab(x, y - 18, "Purchase", "art left, sum right, gold price button")
    b += popup(x, y, 560, 380, "Buy this pack?", "store")
    b += inset(x + 24, y + 84, 176, 188) + rays(x + 112, y + 178, 100, "#FF9CB2") + pack(x + 54, y + 98, "velvet", 0.64)
    b += t(x + 224, y + 112, "Static Hearts ×10", 20, 800) + para(
        x + 224, y + 138, ["Ten cards of Velvet Static,", "one of them S or better."], 14, 400, "muted"
    )
    for i, (l, v_, c_) in enumerate(
        (("You have", "12,480", "text"), ("Price", "−2,700", "goldhi"), ("Left after", "9,780", "text"))
    ):
        q = y + 200 + i * 28
        b += (
            t(x + 224, q, l, 14, 400, "muted")
            + cur("diamond", x + 536 - tw(v_, 15, 600) - 26, q - 15, 18)
            + t(x + 536, q, v_, 15, 600, c_, "end")
        )
        if i == 1:
            b += R(x + 224, q + 9, 312, 1, 0, C["linehi"], 'opacity=".5"')
    b += (
        foot(x, y, 560, 380)
        + btn(x + 24, y + 312, 248, "Not now", "second", "M")
        + btn(x + 288, y + 312, 248, "2,700", "gold", "M", cur_="diamond")
    )
    x = 640
    b += lab(x, y - 18, "Reward", "rays, item, amount; one button")
    b += popup(x, y, 560, 380, "Weekly league: Gold II", "trophy")
    d("rwc", f'<clipPath id="rwc"><rect x="{x+1}" y="{y+65}" width="558" height="226"/></clipPath>')
    b += f'<g clip-path="url(#rwc)">{rays(x+280,y+172,290,"#CDB8FF",op=.34)}</g>'
    for i, (k, n_) in enumerate((("rp", "8,000"), ("diamond", "120"), ("headphone", "10"))):
        q = x + 90 + i * 130
        big = i == 1
        b += (
            R(q, y + 104, 120, 136, 12, "#14112E", 'opacity=".82"')
            + R(q + 0.75, y + 104.75, 118.5, 134.5, 11.25, "none", f'stroke="url(#g-gold)" stroke-width="1.500"')
            + cur(k, q + 28, y + 118, 64)
            + t(q + 60, y + 218, "×" + n_, 18, 800, a="middle")
        )
    b += (
        t(x + 280, y + 270, "You finished 128th. A new week has begun.", 14, 400, "muted", "middle")
        + foot(x, y, 560, 380)
        + btn(x + 160, y + 312, 240, "Take", "primary", "M", icon="gift")
    )
    x = 1240
    b += t(x, y + 18, "Which pattern?", 17, 800)
    for i, (a_, c_) in enumerate(
        (
            ("Notice", "news, rules, help, results of a tap"),
            ("Question", "a choice: notice with two buttons"),
            ("Purchase", "anything that costs a currency"),
            ("Reward", "anything the player receives"),
            ("Picker", "choose one of a few: group, theme, part"),
            ("Input", "name, code, search"),
            ("Progress", "waits of more than one second"),
            ("Problem", "errors, limits, missing connection"),
            ("List", "more than six like things: frame L"),
            ("Shop", "own navigation inside: frame XL"),
        )
    ):
        b += t(x, y + 50 + i * 34, a_, 13, 600, "cyanhi") + t(x + 76, y + 50 + i * 34, c_, 13, 400, "muted")
    # row 3
    y = 1010
    x = 40
    b += lab(x, y - 18, "Input", "rule under the field, button off until valid")
    b += popup(x, y, 560, 300, "Choose your name", "pencil")
    b += (
        field(x + 24, y + 92, 512, "Orrin_Vale", "", "focus")
        + t(x + 536 - 16, y + 121, "10 / 12", 13, 600, "muted", "end")
        + t(x + 26, y + 164, "3 to 12 letters, digits or _ . You can change it once a month.", 13, 400, "muted")
        + foot(x, y, 560, 300)
        + btn(x + 24, y + 232, 248, "Cancel", "second", "M")
        + btn(x + 288, y + 232, 248, "Save", "primary", "M")
    )
    x = 648
    w = 912
    b += lab(x, y - 18, "Picker", "tiles, one selected in cyan; the choice counts when confirmed")
    b += popup(x, y, w, 380, "Choose a group", "people")
    for i, k in enumerate(EM):
        q = x + 20 + i * 176
        a1, a2, a3, l_ = GP[k]
        on = i == 1
        d("pk" + k, f'<clipPath id="pk{k}"><rect x="{q}" y="{y+88}" width="168" height="184" rx="12"/></clipPath>')
        if on:
            b += R(q - 4, y + 84, 176, 192, 16, C["cyan"], 'opacity=".5" filter="url(#b4)"')
        b += (
            f'<g clip-path="url(#pk{k})">{R(q,y+88,168,184,0,f"url(#cb-{k})")}'
            f'<ellipse cx="{q+84}" cy="{y+158}" rx="90" ry="74" fill="{l_}" opacity=".22" filter="url(#b16)"/>'
            + em(k, q + 34, y + 108, 100, "#fff" if on else l_)
            + R(q, y + 222, 168, 50, 0, "#0B0A1C", 'opacity=".62"')
            + "</g>"
        )
        b += R(
            q + 0.75,
            y + 88.75,
            166.5,
            182.5,
            11.25,
            "none",
            f'stroke="{C["cyan"] if on else "#fff"}" stroke-width="{2.5 if on else 1.5}" '
            f'stroke-opacity="{1 if on else .22}"',
        ) + t(q + 84, y + 252, GN[k], 14, 600, "text", "middle")
        if on:
            b += f'<circle cx="{q+152}" cy="{y+104}" r="12" fill="url(#g-cyan)"/>' + ic(
                "check", q + 145, y + 97, 14, "ink"
            )
    b += (
        foot(x, y, w, 380)
        + btn(x + w / 2 - 256, y + 312, 248, "Cancel", "second", "M")
        + btn(x + w / 2 + 8, y + 312, 248, "Choose", "primary", "M")
    )
    b += para(
        40,
        1446,
        [
            "Title: what this is, at most four words.   Body: what it means for the player, at most three "
            "lines.   Buttons: what happens next, as a verb.",
            "The pink button is the answer most players want. Red replaces it when something is lost for "
            "good, gold when something is paid.",
        ],
        14,
        400,
        "muted",
        lh=1.7,
    )
    save("kit-popups", Wd, Hh, b, title="Kestrava – popup patterns")


def icons():
    """all small icons, currencies, emblems and the mark as symbols: <use href="kit-icons.svg#ic-close"/>, colour = currentColor"""
    o = (
        '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 640 400" width="640" height="400" '
        'color="#F5F3FF"><title>Kestrava - icons</title><defs>'
        + "".join(DEFS[k] for k in DEFS if k.startswith("c-") or k == "g-neon")
        + "</defs>"
    )
    L = (
        [("ic-" + k, "0 0 24 24", v_.replace("@", "currentColor")) for k, v_ in I.items()]
        + [("cur-" + k, "0 0 32 32", v_) for k, v_ in CUR.items()]
        + [("em-" + k, "-21 -21 42 42", v_) for k, v_ in EM.items()]
    )
    L += [
        (
            "mark",
            "-43 -20 86 76",
            f'<path d="{" ".join(mark_bars())}" fill="url(#g-neon)" stroke="url(#g-neon)" stroke-width="2" '
            'stroke-linejoin="round"/>',
        ),
        (
            "mark-small",
            "-43 -20 86 76",
            f'<path d="{" ".join(mark_bars(2))}" fill="currentColor" stroke="currentColor" stroke-width="2" '
            'stroke-linejoin="round"/>',
        ),
    ]
    o += (
        "".join(f'<symbol id="{n}" viewBox="{vb}">{s}</symbol>' for n, vb, s in L)
        + '<rect width="640" height="400" fill="#14122B"/>'
    )
    o += (
        "".join(
            f'<use href="#{n}" x="{16+i%11*56}" y="{16+i//11*62}" width="40" height="40"/>'
            for i, (n, _, _2) in enumerate(L)
        )
        + "</svg>"
    )
    open(SHEETS + "/kit-icons.svg", "w").write(re.sub(r'(\d\.\d*?)0+(?=[ ,"])', r"\1", o))


if __name__ == "__main__":
    for f in (
        sys.argv[1:]
        or "lobby title title_loading popup_screen messages settings store inventory inventory_card sheet "
        "popups icons".split()
    ):
        globals()[f]()
