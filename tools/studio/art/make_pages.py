#!/usr/bin/python3
"""Draws the pictures of events, news, notices, guide and help, the calibration and the first-of-April stage.
Screens that the help shows are photographs: see make_screens.py.
Every picture has a base and, where words stand in it, one layer of words per language; the languages of a
picture lie below each other in one SVG, and recipes/pages.csv says which piece is which picture.
Use: /usr/bin/python3 make_pages.py [part of a name ...]      (needs python3-fonttools python3-pil librsvg2-bin)"""
import base64
import csv
import glob
import io
import math
import os
import random
import re
import subprocess
import sys
import zlib
from functools import lru_cache
from PIL import Image, ImageFilter

sys.dont_write_bytecode = True
import kit
from artists.cast import CAST
from artists.groups import EMBLEM, GROUP
from artists.wardrobe import THEMES, dressed
from compact import packed
from figure.portrait import Portrait
from folders import ART, PROJECT, RECIPES, TEXTS
from pen import exact, mix, smooth, star, xy
from play_screen import TAP, PlayScreen


C, R, ic, cur, em = kit.COLOURS, kit.rectangle, kit.icon, kit.currency, kit.emblem
ring, tap = kit.ring, kit.tap
INK, PINK, CYAN, GOLD, GREEN, RED, VIOLET = "#0B0A1C", "#FF4F9A", "#35D0FF", "#FFC94A", "#4BE39B", "#FF5D5D", "#9B7BFF"

# ------------------------------------------------------------------ words
TEXT = {}
for _f in glob.glob(os.path.join(TEXTS, "*.csv")) + [os.path.join(PROJECT, "assets/Data/locale_builtin.csv")]:
    for _r in csv.DictReader(list(open(_f, encoding="utf-8"))[2 if "builtin" in _f else 0 :]):
        if "enUS" in _r and "code" in _r:
            TEXT[_r["code"]] = dict(en=_r["enUS"], ja=_r["jaJP"], zh=_r["zhTW"])
FACE = dict(ja="Noto Sans CJK JP", zh="Noto Sans CJK TC")


def face(lang, bold=True):
    if lang == "en" and bold:
        return 'font-family="Sora ExtraBold"'
    return 'font-family="%s"%s' % (FACE.get(lang, FACE["ja"]), ' font-weight="700"' if bold else "")


def width(s, size, lang, bold=True):
    return kit.text_width(s, size, 800 if bold and lang == "en" else 700 if bold else 400)


def wrap(s, w, size, lang, bold=False):
    """Lines of about equal length. Japanese breaks between phrases, Chinese between characters, but never before closing marks."""
    tok = re.findall(
        dict(
            en=r"\S+\s*",
            zh=r"[A-Za-z0-9+:{}]+ ?|.",
            ja=f'.+?(?:[ぁ-ん](?=[^ぁ-んー、。！？」』）])|[、。！？」』）](?![、。！？」』）ぁ-ん]){r"|ー(?=[ァ-ヴ]{2}[ァ-ヴー])|[一-龥](?=[ァ-ヴ])" if bold else ""}|$)',
        )[lang],
        s,
    )
    T = []
    for k in tok:
        if T and (re.match(r"[、。，．：；！？」』）ーっゃゅょャュョッァィゥェォ!?,.]", k) or T[-1][-1] in "「『（"):
            T[-1] += k
        else:
            T.append(k)

    def fill(w):
        L = [""]
        for k in T:
            if L[-1] and width((L[-1] + k).rstrip(), size, lang, bold) > w:
                L.append("")
            L[-1] += k
        return [q.strip() for q in L]

    L = fill(w)
    lo, hi = w * 0.3, w
    for _ in range(9):
        m = (lo + hi) / 2
        lo, hi = (
            (lo, m) if len(fill(m)) == len(L) and max(width(q, size, lang, bold) for q in fill(m)) <= w else (m, hi)
        )
    return fill(hi)


def say(x, y, s, size, lang, bold=True, c="#F5F3FF", an="start", ex=""):
    return (
        f'<text x="{x:g}" y="{y:g}" font-size="{size:g}" fill="{c}" '
        f'text-anchor="{an}" {face(lang, bold)} {ex}>{kit.escaped(s)}</text>'
    )


def lettering(x, y, lines, size, lang, c=("#FFFFFF", "#FFE7A6", "#FFB347"), edge="#3A0F3E", an="start", lh=1.12):
    """A name in large slanted letters: dark edge, bright fill."""
    f = lin((0, c[0]), (0.5, c[1]), (1, c[2]))
    o = ""
    for i, s in enumerate(lines):
        Y = y + i * size * lh
        T = f'transform="translate({x:g} {Y:g}) skewX(-9)" '
        q = f'stroke="{edge}" stroke-linejoin="round" '
        o += (
            say(
                0,
                size * 0.06,
                s,
                size,
                lang,
                True,
                edge,
                an,
                T + ' opacity=".45" ' + q + f'stroke-width="{size * 0.34:g}"',
            )
            + say(0, size * 0.035, s, size, lang, True, edge, an, T + q + f'stroke-width="{size * 0.2:g}"')
            + say(0, 0, s, size, lang, True, f, an, T)
        )
    return o


def fit(s, w, size, lang, small=0.5):
    """The size at which s is no wider than w."""
    return max(size * small, min(size, size * w / max(1, width(s, size, lang))))


# ------------------------------------------------------------------ shapes
def name_of(*a):
    return f"p{zlib.crc32(repr(a).encode()):x}"


def lin(*st, x1=0, y1=0, x2=0, y2=1, user=False):
    i = name_of(st, x1, y1, x2, y2, user)
    kit.define(i, kit.linear(i, st, x1, y1, x2, y2, "userSpaceOnUse" if user else None))
    return f"url(#{i})"


def rad(*st, cx=0.5, cy=0.5, r=0.5):
    i = name_of(st, cx, cy, r)
    kit.define(i, kit.radial(i, st, cx, cy, r))
    return f"url(#{i})"


def P(d, fill="none", stroke=None, sw=0, op=1, ex=""):
    return '<path d="%s" fill="%s"%s%s %s/>' % (
        d,
        fill,
        (f' stroke="{stroke}" stroke-width="{sw:g}" stroke-linecap="round" stroke-linejoin="round"' if stroke else ""),
        f' opacity="{op:g}"' if op != 1 else "",
        ex,
    )


def E(x, y, rx, ry=None, fill="#fff", op=1, ex=""):
    return '<ellipse cx="%.1f" cy="%.1f" rx="%.1f" ry="%.1f" fill="%s"%s %s/>' % (
        x,
        y,
        rx,
        rx if ry is None else ry,
        fill,
        f' opacity="{op:g}"' if op != 1 else "",
        ex,
    )


def poly(*q):
    return "M" + "L".join(f"{xy(p)}" for p in q) + "Z"


def glow(x, y, rx, c, op=0.6, ry=None):
    return E(x, y, rx, ry, rad((0, c, op), (0.4, c, op * 0.42), (1, c, 0)))


def at(x, y, k, s, rot=0, op=1):
    return '<g transform="translate(%g %g)%s scale(%g)"%s>%s</g>' % (
        x,
        y,
        f" rotate({rot:g})" if rot else "",
        k,
        f' opacity="{op:g}"' if op != 1 else "",
        s,
    )


def clip(shape, s):
    i = name_of("clip", shape)
    kit.define(i, f'<clipPath id="{i}">{shape}</clipPath>')
    return f'<g clip-path="url(#{i})">{s}</g>'


def box(x, y, w, h, r=0):
    return f'<rect x="{x:g}" y="{y:g}" width="{w:g}" height="{h:g}" rx="{r:g}"/>'


def ray(x, y, tx, ty, w0, w1, c, op=0.5):
    """A beam of light that fades on its way."""
    l = math.hypot(tx - x, ty - y)
    n, m = -(ty - y) / l, (tx - x) / l
    return P(
        poly(
            (x + n * w0, y + m * w0), (tx + n * w1, ty + m * w1), (tx - n * w1, ty - m * w1), (x - n * w0, y - m * w0)
        ),
        lin(
            (0, c, op), (0.35, c, op * 0.45), (1, c, 0), x1=round(x), y1=round(y), x2=round(tx), y2=round(ty), user=True
        ),
    )


def dust(n, w, h, seed=1, cs=("#fff", GOLD, PINK, CYAN), y0=0, big=5, x0=0):
    r = random.Random(seed)
    return "".join(
        P(
            star(round(r.uniform(x0, w), 1), round(r.uniform(y0, h), 1), r.uniform(1.4, big), 0.6, 4),
            r.choice(cs),
            op=round(r.uniform(0.3, 0.95), 2),
        )
        for _ in range(n)
    )


def confetti(n, w, h, seed=1, k=1):
    r = random.Random(seed)
    o = ""
    for _ in range(n):
        q = r.uniform(3, 7) * k
        o += (
            f'<path transform="translate({r.uniform(0, w):.0f} {r.uniform(0, h):.0f}) '
            f'rotate({r.uniform(0, 180):.0f})" d="M{-q:.1f} {-q * 0.45:.1f}h{q * 1.7:.1f}'
            f'l{q * 0.3:.1f} {q * 0.9:.1f}h{-q * 1.7:.1f}z" '
            f'fill="{r.choice(("#FF8CBF", "#9BEBFF", "#FFE7A6", "#BFAEFF", "#A5F7CE"))}" '
            f'opacity="{r.uniform(0.5, 1):.1f}"/>'
        )
    return o


def kestrel(x, y, k, f=None, op=1, ex=""):
    return kit.kestrel(x, y, k, f or "url(#g-neon)", (f' opacity="{op:g}"' if op != 1 else "") + ex)


# ------------------------------------------------------------------ people and pictures inside pictures
def person(who, theme, x, y, k, flip=1, sub=None, **over):
    """An artist without backdrop; x, y = the middle between the eyes, k = size of the 452 x 636 portrait."""
    i = name_of("who", who, theme, sorted(over.items())).replace("-", "")
    if i not in kit.DEFINITIONS:
        q = dressed(who, theme)
        q.update(over)
        q["id"] = i + "x"
        a = (sub or Portrait)(q).draw(False)
        kit.define(
            i,
            "".join(a.definitions)
            + f'<g id="{i}" stroke-linecap="round" stroke-linejoin="round">{"".join(a.elements)}</g>',
        )
    return f'<use href="#{i}" transform="translate({x:g} {y:g}) scale({k * flip:g} {k:g}) translate(-226 -240)"/>'


def art(who, theme=0):
    p = next(p for p in CAST if p["id"] == who)
    return f'artists/{p["group"]}-{p["name"].lower()}-{THEMES[p["group"]][theme]}.svg'


@lru_cache(None)
def raster(src, w, blur=0, q=86, h=0):
    """A file below world/art stays there and is drawn with the picture, unless it is blurred or larger than itself;
    any other SVG becomes a JPEG inside the file."""
    svg = src if src[0] == "<" else open(os.path.join(ART, src), encoding="utf-8").read()
    if svg != src and not blur and w <= float(re.search(r'width="([\d.]+)"', svg)[1]) * 1.2:
        return src
    a = ["rsvg-convert", "-w", str(w)] + (["-h", str(h)] if h else [])
    im = Image.open(io.BytesIO(subprocess.run(a, input=svg.encode(), capture_output=True, check=True).stdout)).convert(
        "RGB"
    )
    if blur:
        im = im.filter(ImageFilter.GaussianBlur(blur))
    b = io.BytesIO()
    im.save(b, "JPEG", quality=q, optimize=True, progressive=True, subsampling=2)
    return "data:image/jpeg;base64," + base64.b64encode(b.getvalue()).decode()


def image(src, x, y, w, h, px=0, blur=0, q=86, r=0):
    s = (
        f'<image x="{x:g}" y="{y:g}" width="{w:g}" height="{h:g}" preserveAspectRatio="xMidYMid slice" '
        f'href="{raster(src, px or round(w * 1.5), blur, q)}"/>'
    )
    return clip(box(x, y, w, h, r), s) if r else s


def small(x, y, who, grade="A", lv=3, mark=None, k=1, theme=0, **a):
    """A small card (92 x 130) with the real portrait."""
    i = f"q-{who}-{int(theme)}"
    if i not in kit.DEFINITIONS:
        kit.define(i, f'<g id="{i}"><image width="226" height="318" href="{raster(art(who, theme), 452)}"/></g>')
    return kit.small_card(x, y, i, grade, lv, k, mark == "material", **a)


def large(x, y, who, grade="S", lv=4, k=1, theme=0):
    """A large card (226 x 318): the picture, the frame and the level."""
    i = f"r-{who}-{int(theme)}"
    if i not in kit.DEFINITIONS:
        kit.define(i, f'<g id="{i}"><image width="226" height="318" href="{raster(art(who, theme), 452)}"/></g>')
    return kit.large_card(x, y, i, next(p for p in CAST if p["id"] == who)["group"], grade, lv, k)


def portrait(x, y, r, who, ring=CYAN, theme=0, w=3):
    i = f"o-{who}-{int(theme)}-{int(r > 80)}"
    if i not in kit.DEFINITIONS:
        kit.define(
            i,
            f'<g id="{i}"><image width="452" height="636" href="{raster(art(who, theme), round(6.2 * r))}"/></g>',
        )
    k = r / 146
    return (
        E(x, y, r + w, fill=INK)
        + clip(
            f'<circle cx="{x:g}" cy="{y:g}" r="{r:g}"/>',
            f'<use href="#{i}" transform="translate({x - 226 * k:g} {y - 236 * k:g}) scale({k:g})"/>',
        )
        + E(x, y, r + w * 0.4, fill="none", ex=f'stroke="{ring}" stroke-width="{w:g}"')
    )


# ------------------------------------------------------------------ files
SD = dict(b1=1, b2=2, b4=4, b8=8, b16=16, b32=32)


def soft(s):
    """Blurred shadows and lights become a few stacked shapes: the same look, quick at every size."""
    num = lambda a, k, d=0.0: float((re.search(r'(?<![\w-])%s="(-?[\d.]+)"' % k, a) or [0, d])[1])

    def one(m):
        tag, a = m[1], m[2]
        f = re.search(r' ?filter="url\(#(\w+)\)"', a)
        k = f[1]
        a = a.replace(f[0], "")
        keep = ""
        if k.startswith("sh"):
            dy, sd, op = dict(sh1=(2, 3, 0.45), sh2=(6, 10, 0.5), sh3=(16, 28, 0.7))[k]
            keep = f"<{tag}{a}/>"
            a = (
                re.sub(r' fill(-opacity)?="[^"]*"| stroke(-\w+)?="[^"]*"| opacity="[^"]*"', "", a)
                + f' fill="#05030F" opacity="{op:g}"'
            )
            a = re.sub(r' y="([\d.-]+)"', lambda q: f' y="{float(q[1]) + dy:g}"', a)
        elif k in SD:
            sd = SD[k]
        else:
            return m[0]
        op = num(a, "opacity", 1)
        a = re.sub(r' opacity="[^"]*"', "", a)
        n = 4 if sd < 8 else 6
        o = ""
        line = 'stroke="' in a and 'fill="none"' in a
        if line or tag == "path":
            w = num(a, "stroke-width", 1 if line else 0)
            c = re.search(r' (?:stroke|fill)="(?!none)([^"]*)"', a)[1]
            b = re.sub(r' stroke(-width)?="[^"]*"', "", a)
            for i in range(n):
                o += (
                    f'<{tag}{b} stroke="{c}" stroke-width="{w + sd * 3 * (i + 0.4) / n:.1f}" '
                    f'stroke-linejoin="round" opacity="{op * 0.85 / n:.3f}"/>'
                )
            return o + keep
        for i in range(n):
            e = sd * 1.7 * (1 - 2 * (i + 0.5) / n)
            if tag == "rect":
                w, h = num(a, "width") + 2 * e, num(a, "height") + 2 * e
                b = re.sub(r' (x|y|width|height|rx)="[^"]*"', "", a)
                o += (
                    ""
                    if min(w, h) <= 0
                    else f'<rect x="{num(a, "x") - e:.1f}" y="{num(a, "y") - e:.1f}" width="{w:.1f}" '
                    f'height="{h:.1f}" rx="{max(0, num(a, "rx") + e):.1f}"{b} opacity="{op * 1.15 / n:.3f}"/>'
                )
            elif tag == "circle":
                b = re.sub(r' r="[^"]*"', "", a)
                q = num(a, "r") + e
                o += f'<circle r="{q:.1f}"{b} opacity="{op * 1.15 / n:.3f}"/>' if q > 0 else ""
            else:
                b = re.sub(r' r[xy]="[^"]*"', "", a)
                u, v = num(a, "rx") + e, num(a, "ry") + e
                o += f'<ellipse rx="{u:.1f}" ry="{v:.1f}"{b} opacity="{op * 1.15 / n:.3f}"/>' if min(u, v) > 0 else ""
        return o + keep

    return re.sub(r'<(rect|circle|ellipse|path)((?: [^<>]*?)? filter="url\(#\w+\)"[^<>]*?) ?/>', one, s)


def pack(t):
    keep = []

    def hide(m):
        keep.append(m[0])
        return f"IMG{int(len(keep) - 1)}IMG"

    return re.sub(r"IMG(\d+)IMG", lambda m: keep[int(m[1])], packed(re.sub(r'data:image[^"]+', hide, t)))


def svg(w, h, body):
    body = soft(body)
    need, seen = [], set()

    def scan(s):
        for a, b in re.findall(r'url\(#([\w-]+)\)|href="#([\w-]+)"', s):
            i = a or b
            if i in kit.DEFINITIONS and i not in seen:
                seen.add(i)
                q = soft(kit.DEFINITIONS[i])
                scan(q)
                need.append(q)

    scan(body)
    return pack(
        f'<svg xmlns="http://www.w3.org/2000/svg" width="{int(w)}" height="{int(h)}" viewBox="0 '
        f'0 {int(w)} {int(h)}" font-family="Noto Sans CJK JP"><defs>{"".join(need)}</defs>{body}</svg>'
    )


ROWS, ONLY = [], sys.argv[1:]


def picture(name, w, h, base, words=None, langs="", more=(), sharp=1):
    """name = below generated/, with %s for the language; base and words = functions; more = (name, words) of pictures on the same base;
    sharp = pixels for each unit."""
    file = f'drawings/{name.replace("-%s", "")}.svg'
    L = [(l, f) for m, f in [(name, words), *more] for l in langs.split()]
    for i, q in enumerate([m % l for m in [name, *(m for m, _ in more)] for l in langs.split()] or [name]):
        ROWS.append((q, round(w * sharp), round(h * sharp), file, f"0 {int(i * h)} {int(w)} {int(h)}" if L else "", ""))
    if ONLY and not any(k in name for k in ONLY):
        return
    b = base()
    if L:
        i = name_of("base", name)
        kit.define(i, f'<g id="{i}">{b}</g>')
        b = "".join(
            f'<svg y="{int(j * h)}" width="{int(w)}" height="{int(h)}" viewBox="0 0 {int(w)} {int(h)}">'
            f'<use href="#{i}"/>{f(l)}</svg>'
            for j, (l, f) in enumerate(L)
        )
    f = os.path.join(ART, file)
    os.makedirs(os.path.dirname(f), exist_ok=True)
    open(f, "w", encoding="utf-8").write(svg(w, h * max(1, len(L)), b))


# ------------------------------------------------------------------ Lantern Festival
class Festival(Portrait):
    """Hanselka with a big paper lantern in place of the small one."""

    def thing(s, k):
        if k != "lamp":
            return super().thing(k)
        return (
            P("M-4 -176H4V60H-4Z", "#6A3420")
            + P("M0 -174C16 -186 40 -186 52 -172", stroke="#6A3420", sw=7)
            + P("M52 -172V-158", stroke="#FFE9B0", sw=2.6)
            + at(52, -94, 1, paper(62))
        )


def paper(q, halo=2.9):
    """A round paper lantern, radius q, light from inside."""
    o = glow(0, 0, q * halo, "#FF9A3D", 0.62) + P(
        f"M{-q * 0.42:g} {-q:g}H{q * 0.42:g}"
        f"C{q * 1.14:g} {-q * 0.62:g} {q * 1.14:g} {q * 0.62:g} {q * 0.42:g} {q:g}H{-q * 0.42:g}"
        f"C{-q * 1.14:g} {q * 0.62:g} {-q * 1.14:g} {-q * 0.62:g} {-q * 0.42:g} {-q:g}Z",
        rad((0, "#FFFBE0"), (0.35, "#FFE08A"), (0.72, "#FF9A44"), (1, "#E8502E"), cy=0.58, r=0.6),
    )
    for i in (-2, -1, 0, 1, 2):
        o += P(
            f"M{i * q * 0.2:g} {-q:g}C{i * q * 0.52:g} {-q * 0.5:g} {i * q * 0.52:g} {q * 0.5:g} {i * q * 0.2:g} {q:g}",
            stroke="#B8401E",
            sw=max(0.8, q * 0.022),
            op=0.5,
        )
    for y in (-0.5, 0, 0.5):
        o += P(
            f"M{-q * (0.97 if y == 0 else 0.86):g} {q * y:g}"
            f"Q0 {q * (y + 0.13):g} {q * (0.97 if y == 0 else 0.86):g} {q * y:g}",
            stroke="#FFF3C0",
            sw=max(0.6, q * 0.016),
            op=0.5,
        )
    return (
        o
        + R(-q * 0.48, -q * 1.12, q * 0.96, q * 0.2, q * 0.05, "#3A1420")
        + R(-q * 0.48, q * 0.93, q * 0.96, q * 0.18, q * 0.05, "#3A1420")
        + P(f"M0 {q * 1.1:g}V{q * 1.5:g}", stroke=GOLD, sw=q * 0.07)
        + P(
            f"M{-q * 0.03:g} {q * 1.5:g}l{-q * 0.08:g} {q * 0.28:g}M0 {q * 1.5:g}V{q * 1.82:g}"
            f"M{q * 0.03:g} {q * 1.5:g}l{q * 0.08:g} {q * 0.28:g}",
            stroke="#FF6A3D",
            sw=q * 0.045,
        )
    )


def float_lamp(x, y, k, r):
    """A paper lantern that drifts on the water, with its light below it."""
    c = r.choice(("#FF9A3D", "#FFB84A", "#FF7A5A"))
    a = r.uniform(-3, 3)
    t = lin((0, "#FFF6CC"), (0.55, "#FFD070"), (1, c))
    o = glow(x, y - 10 * k, 62 * k, c, 0.62) + E(x, y + 9 * k, 40 * k, 7 * k, lin((0, "#FFE9A0", 0.75), (1, c, 0)))
    for i in range(5):
        w = (26 - i * 4.2) * k * r.uniform(0.7, 1.1)
        o += R(
            x - w / 2 + r.uniform(-3, 3) * k,
            y + (12 + i * 7.5) * k,
            w,
            2.6 * k,
            1.3 * k,
            "#FFD68A",
            f'opacity="{0.75 - i * 0.14:.2f}"',
        )
    b = (
        P("M-17 -31L17 -31L14.500 4L-14.500 4Z", t)
        + P("M17 -31L21 -27L17.500 2L14.500 4Z", "#E8702E")
        + P("M-17 -31L-12 -35.500L22 -35.500L21 -27L17 -31Z", "#FFFBE6")
        + P("M-6 -31L-5 4M6 -31L5 4M-16 -14L16 -14", stroke="#C8502A", sw=1.1, op=0.45)
        + P("M-21 3H21L17 10H-17Z", "#4A1C2E")
        + P("M-21 3H21", stroke="#FFB86A", sw=1.4)
    )
    return o + at(round(x, 1), round(y, 1), round(k, 2), b, round(a, 1))


def festival(w, h, eyes=None, k=1, hz=0.5, seed=3, n=26, flip=1, calm=0):
    """River at night. eyes = where Hanselka's eyes are; hz = the far bank; calm = share of the width at the left that stays quiet for words."""
    r = random.Random(seed)
    H = h * hz
    u = max(w / 1136, h / 640)
    o = R(
        0,
        0,
        w,
        h,
        0,
        lin((0, "#0D0A2C"), (hz * 0.45, "#2A1652"), (hz * 0.82, "#8A2F5A"), (hz, "#FF8A4A"), (1, "#FF8A4A")),
    )
    o += "".join(
        f'<circle cx="{r.uniform(0, w):.0f}" cy="{r.uniform(0, H * 0.7):.0f}" '
        f'r="{r.choice((0.7, 1, 1.5)) * u**0.5:.1f}" fill="#fff" opacity="{r.uniform(0.3, 0.9):.1f}"/>'
        for _ in range(70)
    )
    o += glow(w * 0.56, H, w * 0.5, "#FFC070", 0.75, h * 0.3)
    for j, (a, c) in enumerate(((0.17, "#6A2A62"), (0.10, "#4A1C52"))):  # hills
        q = [
            (x, H - h * a * (0.55 + 0.45 * math.sin(x / w * 7 + j * 2.1 + seed)))
            for x in range(-20, int(w) + 80, max(24, int(w / 12)))
        ]
        o += P(
            f"M-20 {H + 4:g}" + f"L{xy(q[0])}" + smooth(q) + f"L{w + 60:g} {H + 4:g}Z",
            lin((0, c), (1, mix(c, "#E8643A", 0.45))),
        )
    x = -10 * u  # the town on the far bank
    while x < w + 10:
        bw = r.uniform(26, 54) * u
        mid = abs(x + bw / 2 - w * 0.56) / w
        bh = r.uniform(26, 58) * u * (0.35 + 1.5 * min(0.6, mid))
        c = mix("#2A1040", "#5A2050", r.random() * 0.6)
        o += P(
            f"M{x:.1f} {H + 2:.1f}V{H - bh:.1f}L{x + bw / 2:.1f} {H - bh - 11 * u:.1f}"
            f"L{x + bw:.1f} {H - bh:.1f}V{H + 2:.1f}Z",
            c,
        )
        for yy in range(int(H - bh + 7 * u), int(H - 5 * u), max(7, int(11 * u))):
            for i in range(int(bw / (10 * u))):
                if r.random() < 0.62:
                    o += (
                        f'<rect x="{x + 5 * u + i * 10 * u:.1f}" y="{int(yy)}" width="{4 * u:.1f}" '
                        f'height="{5.4 * u:.1f}" fill="{r.choice(("#FFD98A", "#FFB45A", "#FFE9B8"))}"/>'
                    )
        x += bw - 1
    q = 150 * u
    X = w * 0.56
    o += P(
        f"M{X - q:g} {H + 3:g}Q{X:g} {H - 62 * u:g} {X + q:g} {H + 3:g}L{X + q * 0.82:g} {H + 3:g}"
        f"Q{X:g} {H - 44 * u:g} {X - q * 0.82:g} {H + 3:g}Z",
        "#3A1440",
    ) + P(f"M{X - q:g} {H:g}Q{X:g} {H - 64 * u:g} {X + q:g} {H:g}", stroke="#FFD08A", sw=2.4 * u)
    for i in range(1, 10):
        a = i / 10
        o += glow(X - q + 2 * q * a, H - 64 * u * 2 * a * (1 - a) - 5 * u, 9 * u, "#FFE0A0", 0.9)
    o += R(
        0, H, w, h - H, 0, lin((0, "#FF9A58"), (0.07, "#C84E52"), (0.28, "#6A2358"), (0.62, "#2A1248"), (1, "#0E0926"))
    )
    for _ in range(60):
        y = H + (h - H) * r.random() ** 1.5
        l = r.uniform(20, 90) * u * (0.4 + (y - H) / (h - H))
        o += R(
            r.uniform(-20, w),
            y,
            l,
            1.6 * u**0.5,
            0.8,
            r.choice(("#FFC890", "#FF9A8A", "#B87AE8")),
            f'opacity="{r.uniform(0.12, 0.5):.2f}"',
        )
    L = []
    for i in range(n):
        a = (i + 0.5) / n
        p = a**1.25
        L.append((H + 8 * u + (h - H) * 0.93 * p, r.uniform(0.02, 0.98) * w, (0.30 + 1.2 * p) * u))

    def too_near(x, y, s):
        return eyes and y > H + (h - H) * 0.35 and abs(x - eyes[0]) < 215 * k or x < w * calm and y > H + (h - H) * 0.3

    for y, x, s in L:
        if not too_near(x, y, s):
            o += float_lamp(x, y, s, r)
    m = 7 if w > h else 4
    for (x0, y0), (x1, y1) in (((-0.04, 0.02), (0.5, 0.0)), ((0.5, 0.0), (1.04, 0.03))):  # strings of lanterns overhead
        S = [
            (
                w * (x0 + (x1 - x0) * i / 24),
                h * (y0 + (y1 - y0) * i / 24) + math.sin(math.pi * i / 24) * h * 0.13 * (1 if w > h else 0.7),
            )
            for i in range(25)
        ]
        o += P("M" + "L".join(f"{xy(v)}" for v in S), stroke="#2A1030", sw=1.8 * u)
        for i in range(m):
            a, b = S[int((i + 0.5) * 24 / m)]
            s = (12 + 4 * (i % 3)) * u * (1.25 if h > w else 1)
            o += at(round(a, 1), round(b + s * 1.2, 1), 1, paper(round(s, 1)))
    if eyes:
        o += glow(eyes[0] + flip * 150 * k, eyes[1] + 100 * k, 330 * k, "#FFB04A", 0.5) + person(
            "hanae",
            "lantern-road",
            eyes[0],
            eyes[1],
            k,
            flip,
            Festival,
            closed=0,
            mouth="smile",
            hand_moved=(6, -26),
            colours=("#C8282E", "#F0AE3E", "#FFE9B0"),
        )
    r.seed(seed + 5)
    for _ in range(34):
        x, y, s = r.uniform(0, w), r.uniform(H * 0.5, h), r.uniform(1.2, 3.6) * u
        if not eyes or math.hypot(x - eyes[0], y - eyes[1] - 20 * k) > 150 * k:
            o += E(x, y, s * 3, fill=rad((0, "#FFC94A", 0.7), (1, "#FF8A3D", 0))) + E(x, y, s * 0.6, fill="#FFF3C4")
    return o


def disc(x, y, q, c, a):
    return E(
        x, y, q, fill=rad((0, c, a * 0.55), (0.82, c, a * 0.7), (0.93, mix(c, "#FFFFFF", 0.4), a), (1, c, 0))
    )  # a light out of focus


def festival_far(w=2208, h=1216):
    r = random.Random(9)
    o = image(svg(1104, 608, festival(1104, 608, (872, 330), 0.66, 0.45, 11, 34)), 0, 0, w, h, 620, 8, 82) + R(
        0, 0, w, h, 0, INK, 'opacity=".18"'
    )
    for i in range(46):
        x, y = r.uniform(0, w), r.choice((r.uniform(0.04, 0.3), r.uniform(0.5, 0.98))) * h
        if abs(x - 1744) > 240:
            o += disc(
                x, y, r.uniform(18, 74), r.choice(("#FFB04A", "#FFD98A", "#FF8A5A", "#FF9AB8")), r.uniform(0.16, 0.42)
            )
    return o


def shade(w, h, x=1, y=0, op=0.8, c=INK, to=0.62):
    """A dark side for words: x = 1 left, -1 right; y = 1 foot."""
    if y:
        return R(0, h * (1 - to), w, h * to, 0, lin((0, c, 0), (0.55, c, op * 0.75), (1, c, op)))
    return R(
        0,
        0,
        w,
        h,
        0,
        lin((0, c, op), (to * 0.6, c, op * 0.6), (to, c, 0), x1=0 if x > 0 else 1, x2=1 if x > 0 else 0, y2=0),
    )


def titled(code, x, y, w, size, an="start", **k):
    """Words layer: the name of a thing in at most two lines."""

    def f(lang):
        s = TEXT[code][lang]
        one = fit(s, w, size, lang, 0.2)
        L = [s]
        if one < size * (0.7 if lang == "zh" else 0.8):
            L = wrap(s, max(width(s, size, lang) * 0.62, 10), size, lang, True)
            one = min(fit(q, w, size, lang, 0.2) for q in L)
        return lettering(x, y - (len(L) - 1) * one * 0.56, L, round(one, 1), lang, an=an, **k)

    return f


# ------------------------------------------------------------------ Tour Week
TOUR = (
    ("toma", "first-light", dict(hand=1)),
    ("pomelline", "street-bloom", dict(hand=-1, wink=0, mouth="grin")),
    ("oriah", "stage-door", dict(hand=1, glasses="")),
    ("kitsel", "paper-wings", dict(hand=-1)),
    ("tamsa", "lantern-road", dict(hand=1, mouth="open")),
)


def show_lights(w, h, floor, cs=(CYAN, PINK, GOLD, VIOLET), seed=2, n=7):
    """Night sky with lamps on a truss; floor = where the road begins."""
    r = random.Random(seed)
    u = max(w / 1136, h / 640)
    o = R(0, 0, w, h, 0, lin((0, "#0C0A26"), (0.5, "#2A1A64"), (0.8, "#6A2F9A"), (1, "#1A1038")))
    o += (
        glow(w * 0.2, floor, w * 0.42, PINK, 0.55, h * 0.7)
        + glow(w * 0.8, floor, w * 0.42, CYAN, 0.45, h * 0.7)
        + glow(w * 0.5, floor * 0.8, w * 0.4, "#B98AFF", 0.5, h * 0.6)
        + dust(34, w, floor * 0.7, seed, ("#fff", "#CFC4FF"), big=2.6 * u + 1)
    )
    for i in range(n):
        x = w * (i + 0.5) / n
        o += ray(x, 12 * u, x + w * r.uniform(-0.2, 0.2), floor + 30 * u, 5 * u, 58 * u, cs[i % len(cs)], 0.62)
    x = -20
    c = ""
    while x < w:
        b, q = r.uniform(30, 80) * u, r.uniform(30, 120) * u
        c += f"M{x:.0f} {floor:.0f}V{floor - q:.0f}H{x + b:.0f}V{floor:.0f}"
        x += b
    o += P(c, "#1A1244", op=0.75) + P(
        f"M0 {6 * u:g}H{w:g}M0 {18 * u:g}H{w:g}"
        + "".join(
            f"M{x:g} {6 * u:g}L{x + 12 * u:g} {18 * u:g}L{x + 24 * u:g} {6 * u:g}"
            for x in range(0, int(w), max(8, int(24 * u)))
        ),
        stroke="#0A0820",
        sw=3 * u,
    )
    for i in range(n):
        x = w * (i + 0.5) / n
        o += (
            R(x - 9 * u, 12 * u, 18 * u, 13 * u, 3 * u, "#0A0820")
            + glow(x, 26 * u, 20 * u, cs[i % len(cs)], 0.9)
            + E(x, 25 * u, 6 * u, 2.6 * u)
        )
    return (
        o
        + R(0, floor, w, h - floor, 0, lin((0, "#4A2E8A"), (0.2, "#231850"), (1, "#0B0920")))
        + R(0, floor, w, 2 * u, 0, lin((0, PINK, 0), (0.3, PINK), (0.7, CYAN), (1, CYAN, 0), x2=1, y2=0))
    )


def seat(x, y, w, h, who, k=None):
    """A bus window with an artist who waves."""
    i, th, a = who
    r = h * 0.14
    k = k or h / 372
    e = a.get("hand", 1)
    s = (
        R(x, y, w, h, 0, lin((0, "#FFE9B8"), (0.45, "#FFB86A"), (1, "#C8567A")))
        + P(f"M{x:g} {y:g}h{w:g}v{h * 0.13:g}h{-w:g}Z", "#7A2A6A", op=0.55)
        + glow(x + w * 0.5, y + h * 0.3, w * 0.7, "#FFF6D8", 0.8)
    )
    s += person(
        i,
        th,
        x + w * 0.5 - e * k * 42,
        y + h * 0.42,
        k,
        **dict(dict(pose="wave", prop="", closed=0, mouth="grin", wink=0, hand_moved=(-16, -18)), **a),
    )
    s += P(
        poly((x + w * 0.62, y), (x + w * 0.84, y), (x + w * 0.5, y + h), (x + w * 0.28, y + h)), "#fff", op=0.13
    ) + P(poly((x + w * 0.92, y), (x + w * 0.97, y), (x + w * 0.63, y + h), (x + w * 0.58, y + h)), "#fff", op=0.16)
    return (
        R(x - 5, y - 5, w + 10, h + 10, r + 5, "#2A0F4A")
        + clip(box(x, y, w, h, r), s)
        + R(x, y, w, h, r, "none", f'stroke="#FFF3F8" stroke-width="{max(2, h * 0.02):.1f}"')
    )


def wheel(x, y, r):
    return (
        E(x, y, r * 1.28, r * 1.22, "#1A0A34")
        + E(x, y, r, fill="#14102A")
        + E(x, y, r * 0.66, fill=lin((0, "#F5F3FF"), (1, "#7A74B8")))
        + E(x, y, r * 0.5, fill="#2A2350")
        + "".join(
            E(x + r * 0.36 * math.cos(i * 1.2566), y + r * 0.36 * math.sin(i * 1.2566), r * 0.09, fill="#CFCBF3")
            for i in range(5)
        )
        + E(x, y, r * 0.16, fill=GOLD)
    )


BODY = (0, "#FF8CBF"), (0.3, "#F0468F"), (0.62, "#A02C96"), (1, "#4A1F7E")


def bus(x, y, l, h, front=True):
    """Body of the coach, nose to the left; the right end runs out of the picture."""
    a = h * 0.16 if front else 0
    d = (
        f"M{x + a:g} {y + h * 0.16:g}"
        f"C{x + a + h * 0.03:g} {y + h * 0.03:g} {x + a + h * 0.1:g} {y:g} {x + a + h * 0.22:g} {y:g}"
        f"H{x + l:g}V{y + h:g}H{x + h * 0.08:g}"
        f"C{x:g} {y + h:g} {x - h * 0.02:g} {y + h * 0.94:g} {x:g} {y + h * 0.78:g}Z"
        if front
        else f"M{x:g} {y:g}H{x + l:g}V{y + h:g}H{x:g}Z"
    )
    s = R(x - 20, y, l + 40, h, 0, lin(*BODY)) + R(x - 20, y, l + 40, h * 0.07, 0, "#fff", 'opacity=".55"')
    for i, (q, ww, c) in enumerate(
        ((0.30, 34, CYAN), (0.37, 12, "#fff"), (0.70, 60, "#FFC94A"), (0.79, 14, "#fff"), (1.02, 40, CYAN))
    ):
        X = x + l * q
        s += P(
            poly((X, y), (X + ww * h / 300, y), (X + ww * h / 300 - h * 0.25, y + h), (X - h * 0.25, y + h)),
            c,
            op=0.5 if c != "#fff" else 0.6,
        )
    s += R(x - 20, y + h * 0.9, l + 40, h * 0.1, 0, "#2A0F4A") + R(x - 20, y + h * 0.885, l + 40, h * 0.02, 0, CYAN)
    o = E(x + l * 0.5, y + h * 1.06, l * 0.56, h * 0.10, "#05030F", 0.6) + clip(f'<path d="{d}"/>', s)
    if front:
        o += P(
            f"M{x + h * 0.035:g} {y + h * 0.60:g}L{x + a + h * 0.02:g} {y + h * 0.2:g}"
            f"C{x + a + h * 0.04:g} {y + h * 0.12:g} {x + a + h * 0.08:g} {y + h * 0.1:g} {x + a + h * 0.16:g} {y + h * 0.1:g}"
            f"H{x + h * 0.42:g}V{y + h * 0.60:g}H{x + h * 0.035:g}Z",
            lin((0, "#D8F4FF"), (0.5, "#5FA8E8"), (1, "#2A3A9A"), x2=1),
            "#FFF3F8",
            max(2, h * 0.012),
        ) + P(
            poly(
                (x + h * 0.30, y + h * 0.12),
                (x + h * 0.36, y + h * 0.12),
                (x + h * 0.2, y + h * 0.58),
                (x + h * 0.14, y + h * 0.58),
            ),
            "#fff",
            op=0.4,
        )
        o += (
            glow(x + h * 0.07, y + h * 0.8, h * 0.2, "#FFF3C4", 0.95)
            + R(x + h * 0.015, y + h * 0.755, h * 0.1, h * 0.075, h * 0.03, "#FFFBE6")
            + R(x + h * 0.02, y + h * 0.9, h * 0.3, h * 0.035, h * 0.015, "#CFCBF3")
        )
    return o


def tour_wide(w, h, nose, top, hh, ww, gap, pad=0):
    """The whole row of windows; the nose of the bus lights up the place of the words."""
    f = top + hh * 1.06
    o = show_lights(w, h, f - hh * 0.1, seed=4, n=9) + confetti(int(w / 14), w, h * 0.5, 5, h / 400)
    X = nose + hh * 0.47
    y = top + hh * 0.13
    q = hh * 0.50
    o += P(
        poly((nose + 8, top + hh * 0.76), (nose + 8, top + hh * 0.83), (-20, top + hh * 1.12), (-20, top + hh * 0.30)),
        lin((0, "#FFF3C4", 0.55), (1, "#FFE9A0", 0), x1=1, x2=0, y2=0),
    )
    o += bus(nose, top, w - nose + 40, hh)
    for i, p in enumerate(TOUR):
        o += seat(X + i * (ww + gap), y, ww, q, p)
    o += kestrel(X + 2.5 * (ww + gap) - gap / 2, top + hh * 0.725, hh / 520, "#fff")
    for x in (nose + hh * 0.92, X + 4.55 * (ww + gap)):
        o += wheel(x, top + hh * 0.98, hh * 0.15)
    return o


def tour_tall(w=560, h=780):
    o = show_lights(w, h, 700, seed=7, n=5) + confetti(26, w, 130, 3) + bus(-30, 118, w + 60, 560, False)
    q, v = 168, 186
    for i, p in enumerate(TOUR[:3]):
        o += seat(15 + i * 181, 146, q, v, p, 0.44)
    for i, p in enumerate(TOUR[3:]):
        o += seat(15 + i * 181, 452, q, v, p, 0.44)
    o += (
        R(377, 452, 168, 226, 22, "#2A0F4A")
        + R(384, 459, 73, 213, 14, lin((0, "#D8F4FF"), (0.6, "#6FA0E8"), (1, "#3A3A9A")))
        + R(465, 459, 73, 213, 14, lin((0, "#D8F4FF"), (0.6, "#6FA0E8"), (1, "#3A3A9A")))
        + kestrel(461, 548, 1.1, "#fff")
    )
    for x in (104, 318):
        o += wheel(x, 690, 46)
    o += (
        R(-30, 346, w + 60, 92, 0, lin((0, "#2A0F4A"), (1, "#1A0A34")))
        + R(-30, 346, w + 60, 3, 0, CYAN)
        + R(-30, 435, w + 60, 3, 0, GOLD)
    )
    for i in range(18):
        o += (
            E(16 + i * 31, 356, 3.4, fill="#FFF3C4")
            + E(16 + i * 31, 428, 3.4, fill="#FFF3C4")
            + glow(16 + i * 31, 356, 10, GOLD, 0.7)
            + glow(16 + i * 31, 428, 10, GOLD, 0.7)
        )
    return o


def tour_news(w=560, h=304):
    o = show_lights(w, h, 262, seed=9, n=6) + confetti(16, w, 40, 3, 0.7) + bus(-40, 44, w + 80, 226, False)
    for i, p in enumerate(TOUR):
        o += seat(10 + i * 109, 58, 102, 118, p)
    for x in (64, 500):
        o += wheel(x, 270, 28)
    return o


def tour_map(w=1672, h=420):
    """Night map with the route through five lit cities, one in the colours of each group."""
    r = random.Random(12)
    o = R(0, 0, w, h, 0, lin((0, "#0B0A26"), (1, "#1A1244"), x2=1, y2=0.4))
    S = [(150, 318), (480, 206), (836, 312), (1180, 192), (1520, 300)]
    for j in range(9):
        q = [
            (x, 40 + j * 46 + 26 * math.sin(x / 150 + j * 0.8) + 14 * math.sin(x / 61 + j * 1.7))
            for x in range(-40, w + 80, 56)
        ]
        o += P("M%g %.1f" % q[0] + smooth(q), stroke=(CYAN, VIOLET)[j % 2], sw=1.4, op=0.17)
    for x in range(-60, w, 96):
        o += P(f"M{int(x + 100)} 0L{int(x)} {int(h)}", stroke="#fff", sw=1, op=0.045)
    q = [(-60, 330)] + S + [(w + 60, 180)]
    d = f"M{exact(q[0])}" + smooth(q)
    o += (
        P(d, stroke=PINK, sw=22, op=0.12)
        + P(d, stroke=PINK, sw=11, op=0.25)
        + P(d, stroke="#FFE3F0", sw=4, ex='stroke-dasharray="2 13"')
    )
    for (x, y), g in zip(S, GROUP):
        a, b = GROUP[g]["colour"], GROUP[g]["second"]
        b = b if g != "velvet" else "#FF8CA0"
        o += (
            glow(x, y, 210, a, 0.5, 130)
            + E(x, y + 14, 104, 24, "#0A0820", 0.75)
            + E(x, y + 14, 104, 24, "none", ex=f'stroke="{a}" stroke-width="2.5"')
        )
        t = ""
        for i in range(9):
            bw = 17
            bh = (22, 40, 30, 58, 80, 50, 66, 34, 20)[i] * r.uniform(0.85, 1.1)
            X = x - 78 + i * bw
            t += P(
                f"M{X:.0f} {y + 18 - abs(i - 4) * 0.8:g}V{y - bh + 12:.0f}L{X + bw - 2:.0f} {y - bh + 9:.0f}"
                f"V{y + 18 - abs(i - 4) * 0.8:g}Z",
                mix("#1A1244", a, 0.16 + 0.1 * (i % 3)),
            )
            for yy in range(int(y - bh + 20), int(y + 8), 10):
                t += "".join(
                    f'<rect x="{X + 3 + k * 6:.0f}" y="{int(yy)}" width="3.6" height="4.6" '
                    f'fill="{r.choice((a, "#FFF3C4", b))}"/>'
                    for k in (0, 1)
                    if r.random() < 0.7
                )
        o += (
            t
            + P(
                f"M{x:g} {y - 66:g}C{x - 34:g} {y - 96:g} {x - 34:g} {y - 150:g} {x:g} {y - 150:g}"
                f"C{x + 34:g} {y - 150:g} {x + 34:g} {y - 96:g} {x:g} {y - 66:g}Z",
                INK,
                a,
                3.5,
            )
            + at(x, y - 116, 0.92, EMBLEM[g].replace("currentColor", a))
        )
    return o + dust(50, w, h, 4, ("#fff", "#CFC4FF"), big=3.4)


def road(w=1824, h=1152):
    """Dark road at night, seen without glasses: only discs of light."""
    r = random.Random(8)
    H = h * 0.46
    base = R(
        0, 0, w, h, 0, lin((0, "#080720"), (0.40, "#1B1244"), (0.47, "#3A1F5E"), (0.5, "#17102E"), (1, "#07061A"))
    ) + glow(w / 2, H, w * 0.34, "#B0508A", 0.5, h * 0.2)
    base += P(poly((w / 2 - 14, H), (w / 2 + 14, H), (w * 1.02, h), (-w * 0.02, h)), "#120D2A") + "".join(
        P(
            poly(
                (w / 2 - 3 * p, H + (h - H) * p * p),
                (w / 2 + 3 * p, H + (h - H) * p * p),
                (w / 2 + 15 * p, H + (h - H) * (p + 0.09) ** 2),
                (w / 2 - 15 * p, H + (h - H) * (p + 0.09) ** 2),
            ),
            "#FFE0A0",
            op=0.5,
        )
        for p in (0.1, 0.25, 0.42, 0.6, 0.8)
    )
    for e in (-1, 1):
        base += P(f"M{w / 2 + e * 14:g} {H:g}L{w / 2 + e * w * 0.5:g} {h:g}", stroke=(CYAN, PINK)[e > 0], sw=9, op=0.5)
    o = image(svg(w, h, base), 0, 0, w, h, 608, 7, 82)
    for i in range(64):
        p = r.random() ** 1.4
        e = r.choice((-1, 1))
        x = w / 2 + e * (30 + w * 0.62 * p) * r.uniform(0.75, 1.1)
        y = H - h * 0.40 * p * r.uniform(0.1, 1.1) - 4
        o += disc(
            x,
            y,
            12 + 62 * p * r.uniform(0.5, 1.1),
            r.choice((GOLD, "#FF8A5A", PINK, VIOLET, CYAN)),
            r.uniform(0.18, 0.5),
        )
    for i in range(7):
        p = 0.12 + 0.13 * i
        o += (
            disc(w / 2 - 60 * p - w * 0.15 * p, H + h * 0.17 * p, 9 + 32 * p, "#FFF3D0", 0.62)
            + disc(w / 2 - 150 * p - w * 0.15 * p, H + h * 0.17 * p, 9 + 32 * p, "#FFF3D0", 0.62)
            if i % 2
            else disc(w / 2 + 70 * p + w * 0.12 * p, H + h * 0.15 * p, 8 + 27 * p, RED, 0.6)
            + disc(w / 2 + 150 * p + w * 0.12 * p, H + h * 0.15 * p, 8 + 27 * p, RED, 0.6)
        )
    return o


def mic_stand(x, y, k):
    return at(
        x,
        y,
        k,
        P("M0 0V-150M-26 4L0 -14L26 4", stroke="#0C0924", sw=5)
        + P("M0 -150L22 -176", stroke="#0C0924", sw=5)
        + P("M18 -170L34 -190", stroke="#CFCBF3", sw=9)
        + E(37, -194, 9, fill="#8A86B8"),
    )


def wings_view(w=1672, h=268):
    """A bright stage, seen from the dark of the wings."""
    f = 196
    o = (
        R(0, 0, w, h, 0, lin((0, "#2A1A64"), (0.7, "#C85AB0"), (1, "#FF9AC0")))
        + glow(w * 0.56, 90, 640, "#FFE3F4", 0.95, 220)
        + glow(w * 0.8, 120, 420, CYAN, 0.6, 190)
        + glow(w * 0.32, 120, 360, PINK, 0.6, 190)
    )
    for i, c in enumerate((CYAN, "#fff", PINK, GOLD, "#fff", VIOLET, CYAN)):
        x = 470 + i * 150
        o += ray(x, 8, x - 90 + i * 34, f + 10, 7, 66, c, 0.75) + E(x, 10, 15, 5)
    o += (
        P(
            f"M360 0H{int(w)}M360 14H{int(w)}" + "".join(f"M{int(x)} 0l14 14l14 -14" for x in range(360, w, 28)),
            stroke="#150F38",
            sw=4,
        )
        + R(0, f, w, h - f, 0, lin((0, "#FFD0EA"), (0.12, "#B060C8"), (1, "#3A1F7A")))
        + E(w * 0.56, f + 26, 420, 22, "#fff", 0.5)
    )
    o += P(poly((1016, f + 2), (w, f + 2), (w, h), (1092, h)), lin((0, "#5A2F8E"), (1, "#0C0924")))
    r = random.Random(6)
    q = [
        (1036 + j * 24 + row * 21 + r.uniform(-5, 5), f + 4 + row * 20 + r.uniform(-4, 4), row)
        for row in range(3)
        for j in range(28)
    ]
    for i, (x, y, row) in enumerate(q):
        c = ("#4A2480", "#2C165A", "#140C30")[row]
        k = (PINK, CYAN, GOLD, "#fff")[i % 4]
        o += (
            (
                P(f"M{x + 9:.0f} {y - 8:.0f}l{int(i % 5 - 2)} -22", stroke=k, sw=4) + glow(x + 9, y - 24, 15, k, 0.9)
                if i % 3 == 0
                else ""
            )
            + E(x, y - 8, 8.5, 10, c)
            + P(f"M{x - 14:.0f} {h:g}V{y + 14:.0f}q1 -14 14 -14t14 14V{h:g}Z", c)
        )
    o += (
        at(
            800,
            f + 12,
            1,
            E(0, -34, 44, 42, "#1C1040")
            + E(0, -34, 36, 34, "url(#g-primary)")
            + kestrel(0, -42, 0.5, "#fff")
            + E(-66, -28, 24, 26, "#2A1A64")
            + E(66, -28, 24, 26, "#2A1A64")
            + P("M-96 -88L-44 -80M96 -88L44 -80", stroke=GOLD, sw=7)
            + P("M-72 -84V6M72 -84V6", stroke="#1C1040", sw=3),
        )
        + mic_stand(640, f + 34, 0.86)
        + mic_stand(950, f + 40, 0.92)
    )
    for i in range(7):
        x = i * 62 - 30
        o += P(
            f"M{int(x)} 0H{int(x + 66)}C{int(x + 76 - i * 3)} 90 {int(x + 58)} "
            f"180 {int(x + 68 - i * 5)} {int(h)}H{int(x - i * 5)}"
            f"C{int(x - 8)} 180 {int(x + 8 - i * 3)} 90 {int(x)} 0Z",
            lin((0, "#0C0820"), (0.5, mix("#3A1248", "#FF7AB0", i * 0.045)), (1, "#0C0820"), x2=1, y2=0),
        )
    o += P(f"M398 0C412 90 388 180 368 {int(h)}", stroke="#FFD0EA", sw=4, op=0.8)
    for x, y, q in ((60, 214, 96), (174, 226, 74)):
        o += (
            R(x, y - 34, q, 90, 6, "#1A1436")
            + R(x + 2, y - 32, q - 4, 86, 5, "none", 'stroke="#A9A5D6" stroke-width="2.4" opacity=".7"')
            + P(f"M{x:g} {y - 6:g}h{q:g}", stroke="#A9A5D6", sw=3, op=0.7)
            + R(x + q / 2 - 9, y - 14, 18, 15, 3, "#CFCBF3")
        )
    return o + P(f"M286 {int(h)}C330 240 250 232 300 214S380 232 430 {int(h - 6)}", stroke="#0A0820", sw=6)


def bouquet(x, y, k, cs, r):
    o = P("M-22 -38L22 -38L13 6L-13 6Z", lin((0, "#E6F7FF", 0.9), (1, "#7AA8E8", 0.8))) + "".join(
        P(f"M{i * 5:g} -30Q{i * 9:g} -60 {i * 15:g} -78", stroke="#3F9A6A", sw=3) for i in (-2, -1, 0, 1, 2)
    )
    for i in range(13):
        a, q = r.uniform(0, 6.28), r.uniform(0, 36)
        X, Y = q * math.cos(a) * 1.15, -76 + q * math.sin(a) * 0.8
        c = cs[i % len(cs)]
        o += "".join(
            E(
                round(X + 7 * math.cos(j * 1.2566), 1),
                round(Y + 7 * math.sin(j * 1.2566), 1),
                6.6,
                fill=mix(c, "#FFFFFF", 0.12 * (j % 2)),
            )
            for j in range(5)
        ) + E(round(X, 1), round(Y, 1), 4, fill="#FFF3C4")
    return at(x, y, k, o)


def dressing_room(w=1672, h=268):
    r = random.Random(3)
    o = R(0, 0, w, h, 0, lin((0, "#3A1A52"), (0.7, "#7A2F6A"), (1, "#4A1C52"))) + "".join(
        R(x, 0, 34, h, 0, "#fff", 'opacity=".03"') for x in range(0, w, 68)
    )
    for i in range(5):
        x = 110 + i * 310
        o += (
            glow(x + 105, 96, 250, "#FFD9A0", 0.75, 170)
            + R(x, 14, 210, 168, 18, "#2A1038")
            + R(x + 12, 26, 186, 144, 10, lin((0, "#BFD4FF"), (0.5, "#8A7AD8"), (1, "#D88AB8")))
        )
        o += clip(
            box(x + 12, 26, 186, 144, 10),
            P(poly((x + 70, 20), (x + 116, 20), (x + 66, 180), (x + 20, 180)), "#fff", op=0.24)
            + P(poly((x + 136, 20), (x + 150, 20), (x + 100, 180), (x + 86, 180)), "#fff", op=0.2)
            + (
                at(
                    x + 105,
                    118,
                    1,
                    "".join(
                        P(f"M{int(j * 34 - 60)} -60q8 -10 16 0l14 90h-44z", c, op=0.5)
                        for j, c in enumerate((PINK, "#FFF3E0", CYAN, GOLD))
                    ),
                )
                + P(f"M{x + 40:g} 56h130", stroke="#4A2A6A", sw=4, op=0.6)
                if i % 2
                else glow(x + 110, 110, 70, "#FFF3E0", 0.6)
            ),
        )
        for a, b in (
            [(x + 6, 32 + j * 34) for j in range(5)]
            + [(x + 204, 32 + j * 34) for j in range(5)]
            + [(x + 36 + j * 46, 20) for j in range(4)]
        ):
            o += glow(a, b, 20, "#FFE9B0", 0.95) + E(a, b, 6.4, fill="#FFFBE6")
    o += (
        R(0, 196, w, 14, 0, "#FFD9C0")
        + R(0, 210, w, h - 210, 0, lin((0, "#6A2A5A"), (1, "#2A1038")))
        + "".join(R(x, 218, 2, h - 218, 0, "#2A1038", 'opacity=".5"') for x in range(70, w, 155))
    )
    for i, (x, k) in enumerate(((70, 1.06), (356, 0.8), (690, 1.0), (968, 0.74), (1290, 1.08), (1600, 0.9))):
        o += bouquet(
            x,
            196,
            k,
            (
                (PINK, "#FFB8D8", "#fff"),
                (GOLD, "#FF8A5A", "#FFF3C4"),
                (VIOLET, CYAN, "#fff"),
                ("#FF5D7D", "#fff", "#FFB8C8"),
            )[i % 4],
            r,
        )
    for x in (214, 522, 830, 1140, 1450):
        o += (
            R(x, 174, 13, 24, 3, lin((0, GOLD), (1, "#B4641A")))
            + P(f"M{int(x + 2)} 174v-9l9 -6v15z", PINK)
            + E(x + 36, 192, 15, 5, "#FFE0EF")
            + P(f"M{int(x + 36)} 192l16 -28", stroke="#4A2A34", sw=4)
            + E(x + 54, 162, 7, 9, "#FFC0D8")
        )
    return o


# ------------------------------------------------------------------ league, packs, pass, trunk
TIER = dict(
    bronze=("#FFDCB8", "#D98A4E", "#7E3C1C"),
    silver=("#FFFFFF", "#B4BBE2", "#555B90"),
    gold=("#FFF3C8", "#FFC94A", "#A85A14"),
    platinum=("#F2FFFF", "#7FE0F0", "#23709C"),
    master=("#FFE6F4", "#C58CFF", "#5A2FC0"),
)


def trophy(tier):
    """A cup whose handles are the feathers of the kestrel; foot at 0, 150 high; more feathers with every tier."""
    l, m, d = TIER[tier]
    n = 2 + list(TIER).index(tier) // 2
    f = lin((0, l), (0.3, m), (0.55, l), (0.75, m), (1, d), x2=1, y2=0.12)
    o = glow(0, -92, 92, m, 0.55)
    for e in (-1, 1):
        for i in range(n + 1):
            a = 36 + i * 10.5
            t, b = -124 - i * 5 + i * i * 1.2, -66 - i * 13
            o += P(
                poly((e * a, t + 5), (e * (a + 8), t), (e * (a + 8), b), (e * a, b + 7)),
                f if e < 0 else lin((0, m), (1, d)),
                d,
                1.3,
            )
    o += (
        P(
            "M-38 -126H38C38 -76 28 -56 9 -49V-34C10 -26 20 -25 25 -18H-25C-20 -25 -10 -26 -9 -34V-49"
            "C-28 -56 -38 -76 -38 -126Z",
            f,
            d,
            1.6,
        )
        + P("M-38 -126H38L36 -112H-36Z", l, op=0.85)
        + E(0, -126, 38, 6.5, mix(d, INK, 0.3))
        + E(0, -126, 38, 6.5, "none", ex=f'stroke="{l}" stroke-width="2.4"')
        + P("M-27 -108C-27 -86 -22 -70 -13 -62", stroke="#fff", sw=4.4, op=0.75)
    )
    o += (
        kestrel(1, -96, 0.40, mix(d, INK, 0.25))
        + P("M-30 -18H30L36 0H-36Z", "#1E1A42", d, 1.4)
        + R(-27, -12, 54, 5, 2.5, f)
    )
    if tier in ("platinum", "master"):
        o += P("M0 -52l8 8l-8 8l-8 -8Z", "#fff", d, 1.4)
    if tier == "master":
        o += P(star(0, -150, 17, 8), "url(#g-gold)", "#7A3A08", 1.6) + "".join(
            P(star(x, y, 7, 1.4, 4), "#fff") for x, y in ((-50, -142), (54, -136), (-14, -170))
        )
    return o


def league(w=560, h=304):
    o = show_lights(w, h, 214, (CYAN, VIOLET, GOLD, PINK), 5, 5) + E(280, 262, 300, 50, "#C9A8FF", 0.16)
    for i, (k, q) in enumerate(zip(TIER, (0, 7, 14, 21, 28))):
        x = 68 + i * 104
        l, m, d = TIER[k]
        o += (
            P(f"M{x - 46:g} {262 - q:g}h92l8 {q + 50:g}h-108z", lin((0, mix(m, "#1E1A42", 0.55)), (1, "#14112E")))
            + R(x - 46, 260 - q, 92, 5, 2.5, m)
            + at(x, 260 - q, 0.76 + 0.022 * i, trophy(k))
        )
    return o + dust(18, w, 200, 3, big=6)


FOIL = dict(
    premium=((0, "#FFC0DC"), (0.3, "#FF5FA4"), (0.62, "#C82E92"), (1, "#6A1F86")),
    normal=((0, "#D9C8FF"), (0.35, "#9B7BFF"), (1, "#3A2496")),
)


def card_pack(kind="premium", ribbon=False, tear=0):
    """Foil pack, 180 x 250, centre at 0."""
    z = " ".join(f"L{int(i * 12 + 6)},{int(6 if i % 2 == 0 else 0)}" for i in range(15))
    zb = " ".join(f"L{int(180 - i * 12 - 6)},{int(244 if i % 2 == 0 else 250)}" for i in range(15))
    p = f"M0,3 {z} L180,3 L177,26 L180,224 L180,247 {zb} L0,247 L0,224 L3,26 Z"
    g = "url(#g-gold)" if kind == "premium" else "#D9C8FF"
    folds = (0, "#fff", 0.0), (0.2, "#fff", 0.55), (0.32, "#fff", 0.0), (0.6, "#fff", 0.22), (0.75, "#fff", 0)
    o = (
        P(p, INK, op=0.4, ex='transform="translate(5 10)"')
        + P(p, lin(*FOIL[kind], x1=0.1, x2=0.9))
        + R(2, 20, 176, 7, 0, g)
        + R(2, 223, 176, 7, 0, g)
        + "".join(
            P(poly((x, 27), (x + q, 27), (x + q - 49, 223), (x - 49, 223)), "#fff", op=0.13)
            for x, q in ((70, 16), (100, 34), (196, 12))
        )
    )
    o += (
        E(90, 118, 60, fill=INK, op=0.42)
        + E(90, 118, 60, fill="none", ex=f'stroke="{g}" stroke-width="4"')
        + kestrel(90, 93, 1.08, "#fff")
        + P(star(90, 201, 10, 4.6), g)
        + P(p, lin(*folds, (1, "#000", 0.25), x2=1, y2=0.2))
    )
    if ribbon:
        r = lin((0, "#8AF5C0"), (0.5, "#2FCB82"), (1, "#0F8A5A"), x2=1, y2=0)
        q = lin((0, "#A5F7CE"), (0.6, "#2FCB82"), (1, "#0B7A4E"))
        o += R(0, 158, 180, 30, 0, lin((0, "#8AF5C0"), (0.5, "#2FCB82"), (1, "#0F8A5A"))) + R(
            0, 162, 180, 3, 0, "#fff", 'opacity=".6"'
        )
        o += (
            P("M84 178L52 240L72 232L80 250L100 182Z", q)
            + P("M98 178L124 244L130 226L150 230L110 176Z", q)
            + P("M90 173C60 128 14 130 18 166C20 200 64 200 90 173Z", q, "#0B7A4E", 2)
            + P("M90 173C120 128 166 130 162 166C160 200 116 200 90 173Z", q, "#0B7A4E", 2)
            + P("M90 173C66 152 40 150 34 168M90 173C114 152 140 150 146 168", stroke="#0B7A4E", sw=5, op=0.55)
            + R(76, 158, 28, 30, 9, r, 'stroke="#0B7A4E" stroke-width="2"')
            + P("M26 152C34 142 48 142 58 148M122 148C132 142 146 142 154 152", stroke="#fff", sw=3.4, op=0.75)
        )
    return f'<g transform="translate(-90 -125)">{o}</g>'


def gift_stage(w, h, x, y, k):
    """A premium pack with a green ribbon on a lit round stage."""
    u = h / 304
    o = (
        R(0, 0, w, h, 0, lin((0, "#10203A"), (0.55, "#1F4A6A"), (1, "#123A44"), x2=0.5))
        + glow(x, y, 330 * k, GREEN, 0.7)
        + glow(x, y - 30 * k, 190 * k, "#EFFFF6", 0.7)
        + "".join(
            P(poly((a, -10), (a + b, -10), (a + b - h * 0.27, h + 10), (a - h * 0.27, h + 10)), "#fff", op=0.05)
            for a, b in ((w * 0.3, 40), (w * 0.42, 90), (w * 0.96, 50))
        )
    )
    for a, b, c in ((-0.9, -60, CYAN), (0.9, 60, PINK), (0, 0, "#fff")):
        o += ray(x + a * 230 * k, -20, x + b * k, y + 130 * k, 8 * k, 90 * k, c, 0.5)
    o += (
        E(x, y + 142 * k, 178 * k, 30 * k, "#0A2030")
        + E(x, y + 132 * k, 178 * k, 30 * k, lin((0, "#C9FFE4"), (0.4, "#4BC99A"), (1, "#1F6A6A")))
        + E(x, y + 132 * k, 178 * k, 30 * k, "none", ex=f'stroke="#EFFFF6" stroke-width="{3 * k:.1f}"')
    )
    for a, b, c in ((-104, 16, -15), (104, 16, 15)):
        o += at(x + a * k, y + (b + 8) * k, k * 0.78, card_pack("normal"), c, 0.96)
    return (
        o
        + at(x, y, k * 1.03, card_pack("premium", True), -4)
        + dust(22, w, h * 0.9, 6, ("#fff", "#C9FFE4", GOLD), big=8 * u, x0=w * 0.35)
    )


def steps(w, h, cx, top, half, far, star_y, sk):
    """Thirty lit steps up to a stage; every tenth one is gold."""
    u = min(w, h * 1.2) / 560
    o = (
        R(0, 0, w, h, 0, lin((0, "#0C0A2C"), (0.45, "#3A1F7E"), (0.62, "#7A2F9A"), (1, "#120D30")))
        + dust(60, w, top * 1.1, 5, ("#fff", "#CFC4FF", GOLD), big=3.4 * u)
        + glow(cx, top, half * 1.5, "#FF9AD0", 0.7, h * 0.36)
        + glow(cx, star_y, half * 1.1, "#FFC4EC", 0.5)
    )
    for a, c in ((-1.25, PINK), (-0.62, CYAN), (0.62, VIOLET), (1.25, PINK)):
        o += ray(cx + a * far * 1.2, top - far * 0.05, cx + a * half * 1.25, star_y - h * 0.32, 5 * u, 52 * u, c, 0.6)
    o += (
        P(
            poly(
                (cx - far * 1.55, top),
                (cx + far * 1.55, top),
                (cx + far * 1.4, top - far * 0.16),
                (cx - far * 1.4, top - far * 0.16),
            ),
            "#F5DCFF",
        )
        + P(
            f"M{cx - far * 1.3:g} {top - far * 0.15:g}"
            f"C{cx - far * 1.3:g} {top - far * 1.75:g} {cx + far * 1.3:g} {top - far * 1.75:g} {cx + far * 1.3:g} {top - far * 0.15:g}",
            lin((0, "#FFE3F4", 0.5), (1, "#FFB8E0", 0.18)),
            "url(#g-neon)",
            5 * u,
        )
        + kestrel(cx, top - far * 0.92, far / 62, "#fff", 0.95)
    )
    for i in range(29, -1, -1):
        f = lambda t: (top + (h * 1.02 - top) * (1 - t) ** 1.75, far + (half - far) * (1 - t) ** 1.5)
        (y0, a), (y1, b) = f((i + 1) / 30), f(i / 30)
        m = y0 + (y1 - y0) * 0.46
        g = (i + 1) % 10 == 0
        c = GOLD if g else mix(mix(CYAN, VIOLET, min(1, i / 14)), PINK, max(0, (i - 14) / 15))
        q = a + (b - a) * 0.46
        o += (
            P(poly((cx - a, y0), (cx + a, y0), (cx + q, m), (cx - q, m)), mix("#4A2F9E", c, 0.42 if not g else 0.7))
            + P(poly((cx - q, m), (cx + q, m), (cx + b, y1), (cx - b, y1)), mix("#150F38", c, 0.16))
            + P(f"M{cx - q:.1f} {m:.1f}H{cx + q:.1f}", stroke=mix(c, "#FFFFFF", 0.45), sw=max(1, (y1 - y0) * 0.14))
        )
        if g:
            for e in (-1, 1):
                o += glow(cx + e * q, m, (y1 - y0) * 2.4 + 12 * u, GOLD, 0.95) + P(
                    star(cx + e * q, m - (y1 - y0) * 0.6, (y1 - y0) * 0.7 + 4 * u, (y1 - y0) * 0.33 + 2 * u), "#FFF3C4"
                )
    return o + at(cx, star_y, sk, glow(0, 0, 170, "#FFE0B0", 0.75) + slant_star(), 0)


def slant_star():
    q = star(0, 0, 84, 42)
    return (
        '<g transform="skewX(-14)">'
        + P(q, "#7A3A08", "#7A3A08", 20, ex='transform="translate(0 6)"')
        + P(q, "url(#g-gold)", "#FFF3C8", 9)
        + P(poly((0, -84), (0, 0), (-24.7, -34)), "#fff", op=0.6)
        + P(poly((0, 0), (79.9, -26), (24.7, -34)), "#A8560A", op=0.25)
        + P(poly((0, 0), (49.4, 68), (0, 42)), "#A8560A", op=0.35)
        + P(poly((0, 0), (-49.4, 68), (-40, 13)), "#A8560A", op=0.18)
        + P("M-44 -30L-26 -32", stroke="#fff", sw=6)
        + "</g>"
    )


def pass_card():
    """Slanted pass with a star, 400 x 376, clear ground."""
    d = "M96 92H346Q366 92 361 112L322 286Q318 304 298 304H50Q32 304 36 286L74 110Q78 92 96 92Z"
    s = "".join(
        P(poly((x, 80), (x + q, 80), (x + q - 56, 310), (x - 56, 310)), "#fff", op=a)
        for x, q, a in ((150, 26, 0.12), (196, 70, 0.12), (340, 18, 0.2))
    )
    return (
        glow(200, 196, 196, PINK, 0.45)
        + P(d, INK, op=0.45, ex='transform="translate(4 14)"')
        + P(d, lin((0, "#FF9AC8"), (0.4, "#E0388E"), (0.75, "#7A2FB0"), (1, "#3A1F8E"), x2=0.6), "url(#g-gold)", 9)
        + clip(f'<path d="{d}"/>', s)
        + P("M182 110H252", stroke=INK, sw=13, op=0.55)
        + at(208, 196, 0.92, slant_star())
        + kestrel(294, 262, 0.32, "#fff", 0.9)
        + "".join(P(f"M{int(x)} 282l5 -20h9l-5 20z", c) for x, c in ((66, "#fff"), (84, "#FFE7A6"), (102, GOLD)))
        + "".join(
            P(star(x, y, q, q * 0.2, 4), "#fff")
            for x, y, q in ((70, 78, 13), (362, 66, 17), (30, 210, 9), (376, 236, 10))
        )
    )


def trunk(w=840, h=240):
    """An open flight case full of first things."""
    x = 600
    o = (
        R(0, 0, w, h, 0, lin((0, "#14103A"), (0.5, "#4A2296"), (1, "#1A1244"), x2=1))
        + glow(x, 110, 330, PINK, 0.6, 200)
        + glow(x, 90, 200, "#FFE9C0", 0.8, 130)
        + "".join(
            P(poly((a, -10), (a + b, -10), (a + b - 66, h + 10), (a - 66, h + 10)), "#fff", op=0.045)
            for a, b in ((280, 30), (360, 80), (820, 40))
        )
        + R(0, 204, w, 36, 0, lin((0, "#5A2FA0"), (1, "#120D30")))
        + E(x, 214, 230, 16, "#05030F", 0.5)
    )
    o += (
        P("M428 96L450 14H750L772 96Z", lin((0, "#2A2350"), (1, "#3A2F78")), "#CFCBF3", 4)
        + P("M446 92L464 24H736L754 92Z", lin((0, "#8A2F7A"), (1, "#E85AA0")))
        + kestrel(600, 46, 0.82, "#fff", 0.8)
    )
    o += (
        at(482, 70, 0.62, small(0, 0, "fenrisa", "B", 3), -16)
        + at(530, 44, 0.70, small(0, 0, "norrin", "A", 4), -7)
        + at(588, 36, 0.74, small(0, 0, "saffira", "S", 5), 4)
        + at(652, 50, 0.66, small(0, 0, "wrenna", "A", 3), 15)
    )
    for c, a, b, q in (
        ("headphone", 432, 66, 66),
        ("headphone", 694, 58, 72),
        ("diamond", 486, 84, 52),
        ("diamond", 536, 92, 46),
        ("diamond", 640, 90, 50),
        ("diamond", 584, 82, 54),
        ("rp", 684, 96, 44),
        ("diamond", 450, 102, 36),
    ):
        o += cur(c, a, b, q)
    o += (
        R(420, 126, 360, 88, 10, lin((0, "#3A3178"), (1, "#1A1640")))
        + R(420, 126, 360, 88, 10, "none", 'stroke="#CFCBF3" stroke-width="5"')
        + P("M420 150H780", stroke="#8A86B8", sw=2)
    )
    for a in (420, 780):
        o += P(
            f"M{int(a)} 126h{int(34 * (1 if a < 600 else -1))}v{0}M{int(a)} 214"
            f"h{int(34 * (1 if a < 600 else -1))}v-{0}",
            stroke="#F5F3FF",
            sw=9,
        )
    for a in (492, 708):
        o += R(a - 15, 138, 30, 26, 4, "url(#g-gold)", 'stroke="#7A3A08" stroke-width="1.6"') + E(
            a, 151, 4.5, fill="#7A3A08"
        )
    return o + kestrel(600, 172, 0.56, "url(#g-neon)") + dust(24, 800, 130, 4, big=8, x0=400)


# ------------------------------------------------------------------ stages
def hall(w, h, hz, cs=(PINK, VIOLET, CYAN), n=7, dim=1):
    """Empty stage: lamps, beams, shining floor. No blur anywhere."""
    u = max(w / 1136, h / 640)
    a, m, c = cs
    o = (
        R(
            0,
            0,
            w,
            h,
            0,
            lin(
                (0, "#090718"),
                (0.42, mix("#090718", "#2E2272", dim)),
                (0.62, mix("#0C0920", "#5A34A8", dim)),
                (1, "#0D0A20"),
            ),
        )
        + glow(w * 0.16, hz, w * 0.38, a, 0.55 * dim, h * 0.42)
        + glow(w * 0.84, hz, w * 0.38, c, 0.5 * dim, h * 0.42)
        + glow(w * 0.5, hz - h * 0.06, w * 0.42, "#C9A8FF", 0.7 * dim, h * 0.4)
    )
    for i in range(n):
        x = w * (i + 0.5) / n
        q = (a, c, m, "#fff", m, c, a)[i % 7]
        o += ray(
            x,
            30 * u,
            w * (0.5 + (0.5 - (i + 0.5) / n) * (-0.2 if i % 2 else 0.8)),
            hz + 90 * u,
            6 * u,
            74 * u,
            q,
            (0.62 if q != "#fff" else 0.34) * dim,
        )
    o += P(
        f"M0 {10 * u:g}H{w:g}M0 {27 * u:g}H{w:g}"
        + "".join(
            f"M{x:g} {10 * u:g}l{16 * u:g} {17 * u:g}l{16 * u:g} {-17 * u:g}"
            for x in range(0, int(w) + 40, max(8, int(32 * u)))
        ),
        stroke="#0A0820",
        sw=4.4 * u,
    )
    for i in range(n):
        x = w * (i + 0.5) / n
        q = (a, c, m, "#fff", m, c, a)[i % 7]
        o += (
            R(x - 12 * u, 20 * u, 24 * u, 17 * u, 4 * u, "#0A0820")
            + glow(x, 38 * u, 26 * u, q, 0.95 * dim)
            + E(x, 37 * u, 9 * u, 3.6 * u, q)
        )
    f = f"M0 {hz + 26 * u:g}Q{w / 2:g} {hz - 22 * u:g} {w:g} {hz + 26 * u:g}V{h:g}H0Z"
    o += P(
        f, lin((0, mix("#120E2C", "#7A50D8", dim)), (0.16, mix("#120E2C", "#38287A", dim)), (1, "#0B0920"))
    ) + "".join(
        P(
            f"M{w / 2 + k * 46 * u:g} {hz + 6 * u:g}L{w / 2 + k * 176 * u:g} {h:g}",
            stroke="#B79BFF",
            sw=1.3 * u,
            op=0.10,
        )
        for k in range(-9, 10)
    )
    for s, q in ((11, 0.18), (6, 0.3), (2.2, 1)):
        o += P(
            f"M0 {hz + 26 * u:g}Q{w / 2:g} {hz - 22 * u:g} {w:g} {hz + 26 * u:g}",
            stroke=lin((0, a, 0), (0.25, a), (0.5, "#fff"), (0.75, c), (1, c, 0), x2=1, y2=0),
            sw=s * u,
            op=q * dim,
        )
    return (
        o
        + glow(w * 0.5, hz + 74 * u, w * 0.34, "#D9C4FF", 0.5 * dim, 50 * u)
        + glow(w * 0.2, hz + 84 * u, 170 * u, a, 0.5 * dim, 30 * u)
        + glow(w * 0.8, hz + 84 * u, 170 * u, c, 0.5 * dim, 30 * u)
    )


def neon_kestrel(x, y, k):
    f = lin((0, PINK), (0.5, "#E0CCFF"), (1, CYAN), x1=-39, x2=39, y2=0, user=True)
    b = " ".join(kit.kestrel_bars())
    return at(
        x,
        y,
        k,
        "".join(
            f'<path d="{b}" fill="none" stroke="{f}" stroke-width="{s:g}" stroke-linejoin="round" opacity="{q:g}"/>'
            for s, q in ((i * 0.7 + 1.5, 0.038) for i in range(15))
        )
        + f'<path d="{b}" fill="{f}" stroke="#fff" stroke-width=".9" stroke-linejoin="round"/>',
    )


def welcome(w=1000, h=560):
    o = hall(w, h, 384) + glow(500, 196, 360, VIOLET, 0.75, 230) + neon_kestrel(500, 112, 4.1)
    return (
        o
        + f'<g opacity=".16" transform="translate(0 822) scale(1 -1)">{neon_kestrel(500, 240, 4.3)}</g>'
        + dust(40, w, 330, 8, big=5)
    )


def calibration(w=1136, h=640):
    """Calm dark hall; a soft beam lies on every beat line of the lanes (vanishing point 568, 30)."""
    o = (
        R(0, 0, w, h, 0, lin((0, "#07061A"), (0.16, "#10183A"), (0.5, "#0D1230"), (1, "#080718")))
        + glow(568, 70, 620, CYAN, 0.26, 150)
        + P(f"M568 30L-420 {int(h)}M568 30L1556 {int(h)}", stroke=CYAN, sw=2, op=0.14)
    )
    for i, p in enumerate((0.20, 0.32, 0.45, 0.62, 0.84, 1.13)):
        y = 30 + 502 * p
        q = 10 + 62 * p
        a = 0.20 + 0.34 * p
        f = lambda c, k: lin((0, c, 0), (0.2, c, k), (0.8, c, k), (1, c, 0), x2=1, y2=0)
        o += E(
            568,
            y,
            1060 * p,
            q * 0.62,
            rad(
                (0, CYAN, round(a * 0.95, 2)),
                (0.25, CYAN, round(a * 0.5, 2)),
                (0.6, CYAN, round(a * 0.16, 2)),
                (1, CYAN, 0),
            ),
        ) + E(568, y, 1060 * p, q * 0.2, rad((0, "#9BEBFF", round(a, 2)), (0.5, CYAN, round(a * 0.5, 2)), (1, CYAN, 0)))
        o += R(568 - 1000 * p, y - 1.1 * p - 0.4, 2000 * p, 2.2 * p + 0.8, 1, f("#D9F8FF", round(min(0.8, a * 1.3), 2)))
        for e in (-1, 1):
            o += glow(568 + e * 610 * p, y, 54 * p, CYAN, 0.5) + E(
                568 + e * 610 * p, y, 4.4 * p, 3 * p, "#D9F8FF", 0.85
            )
    return o


def crowd(w, h, y0, seed=5):
    r = random.Random(seed)
    o = ""
    for row, (c, rim) in enumerate((("#2E2072", "#BFA8FF"), ("#150D3A", "#8A6BFF"))):
        x = -20
        b = ""
        k = ""
        while x < w + 40:
            q = r.uniform(12, 15) + row * 6
            y = y0 + row * 38 + r.uniform(-7, 8)
            if r.random() < 0.55:
                e = r.choice((-1, 1))
                t = r.choice(("#FF8CBF", "#9BEBFF", "#BFAEFF", "#FFE7A6"))
                X, Y = x + e * (q + 10), y - 20 - r.uniform(0, 26)
                b += P(f"M{x + e * q * 1.5:.0f} {y + q * 2.4:.0f}L{X:.0f} {Y + 16:.0f}", stroke=c, sw=7 + row * 3)
                k += (
                    glow(X, Y - 6, 24, t, 0.75)
                    + P(f"M{X:.0f} {Y + 8:.0f}l{r.uniform(-7, 7):.0f} -26", stroke="#fff", sw=5)
                    + P(f"M{X:.0f} {Y + 14:.0f}v0", stroke=c, sw=11)
                )
            b += (
                E(x, y, q * 0.92, q * 1.08, c)
                + P(
                    f"M{x - q * 0.4:.0f} {y + q * 0.8:.0f}"
                    f"C{x - q * 1.4:.0f} {y + q * 1.5:.0f} {x - q * 2:.0f} {y + q * 1.8:.0f} {x - q * 2.1:.0f} {h + 6:g}"
                    f"H{x + q * 2.1:.0f}"
                    f"C{x + q * 2:.0f} {y + q * 1.8:.0f} {x + q * 1.4:.0f} {y + q * 1.5:.0f} {x + q * 0.4:.0f} {y + q * 0.8:.0f}Z",
                    c,
                )
                + P(
                    f"M{x - q * 0.9:.1f} {y - q * 0.3:.1f}"
                    f"C{x - q * 0.7:.1f} {y - q * 1.3:.1f} {x + q * 0.7:.1f} {y - q * 1.3:.1f} {x + q * 0.9:.1f} {y - q * 0.3:.1f}",
                    stroke=rim,
                    sw=1.5,
                    op=0.7,
                )
            )
            x += q * 2.3 + r.uniform(0, 16)
        o += k + b
    return o


def fool_stage(w=1136, h=640):
    return '<g transform="translate(0 %d) scale(1 -1)">%s</g>' % (
        h,
        hall(w, h, 410)
        + glow(568, 220, 360, VIOLET, 0.6, 220)
        + neon_kestrel(568, 116, 4.2)
        + confetti(60, w, 420, 6)
        + crowd(w, h, 548),
    )


# ------------------------------------------------------------------ pictures of the guide and the help: 640 x 360, no words (bars stand for them)
def room(a=VIOLET, b=CYAN, w=640, h=360):
    """Quiet ground in two lights."""
    return (
        R(0, 0, w, h, 0, lin((0, "#2A2463"), (0.55, "#1B1845"), (1, "#100E2A"), x2=0.4))
        + glow(w * 0.12, h * 0.1, w * 0.6, a, 0.42, h * 0.8)
        + glow(w * 0.95, h * 0.95, w * 0.6, b, 0.34, h * 0.85)
        + "".join(
            P(poly((x, -4), (x + q, -4), (x + q - h * 0.25, h + 4), (x - h * 0.25, h + 4)), "#fff", op=0.028)
            for x, q in ((w * 0.2, 26), (w * 0.3, 70), (w * 0.74, 40), (w * 0.98, 90))
        )
    )


def ln(x, y, w, h=8, c="#CFCBF3", op=0.55):
    return R(x, y, w, h, h / 2, c, f'opacity="{op:g}"')


def glass(x, y, w, h, r=16, op=0.86):
    return kit.glass(x, y, w, h, r, op)


def n(x, y, s, size=18, c="#F5F3FF", an="middle"):
    return kit.text(x, y, s, size, 800, c, an)


def arrow(x, y, k=1, c=CYAN, rot=0):
    return at(
        x,
        y,
        k,
        P("M-26 -8H3V-22L30 0L3 22V8H-26Z", INK, INK, 7, 0.5)
        + P("M-26 -8H3V-22L30 0L3 22V8H-26Z", lin((0, mix(c, "#FFFFFF", 0.5)), (1, c)), "#fff", 2),
        rot,
    )


def plus(x, y, k=1, c="#fff"):
    return at(x, y, k, P("M0 -14V14M-14 0H14", stroke=INK, sw=13, op=0.5) + P("M0 -14V14M-14 0H14", stroke=c, sw=7.5))


def gauge(x, y, w, v, f="url(#g-neonp)", h=12):
    return kit.gauge(x, y, w, v, f, h)


def toggle(x, y, on=True, k=1.3):
    return at(x, y, k, kit.toggle(0, 0, on))


def tile(x, y, s, icon, c=CYAN):
    return R(x, y, s, s, s * 0.24, c, 'opacity=".2"') + ic(icon, x + s * 0.2, y + s * 0.2, s * 0.6, c)


def key(x, y, w, icon, kind="primary", h=48, extra=""):
    return at(x, y, h / 48, kit.button(0, 0, w * 48 / h, kind, icon)) + extra


def coin(c, x, y, s, v=None, size=17, col="#F5F3FF"):
    return cur(c, x, y, s) + (n(x + s + 7, y + s * 0.5 + size * 0.36, v, size, col, "start") if v else "")


def gift(x, y, k=1, a=PINK, b=GOLD):
    return at(
        x,
        y,
        k,
        glow(0, -20, 52, a, 0.6)
        + R(-26, -24, 52, 38, 6, lin((0, mix(a, "#FFFFFF", 0.35)), (1, mix(a, INK, 0.25))))
        + R(-30, -36, 60, 15, 5, lin((0, mix(a, "#FFFFFF", 0.55)), (1, a)))
        + R(-6, -36, 12, 50, 0, lin((0, mix(b, "#FFFFFF", 0.5)), (1, b)))
        + P(
            "M0 -36C-12 -58 -32 -54 -25 -42C-20 -36 -8 -36 0 -36C8 -36 20 -36 25 -42C32 -54 12 -58 0 -36",
            stroke=b,
            sw=6,
        ),
    )


def jacket(k, x, y, s, r=12):
    return image(f"artists/jacket-{k}.svg", x, y, s, s, 2 * s, r=r) + R(
        x, y, s, s, r, "none", 'stroke="#fff" stroke-opacity=".5" stroke-width="1.6"'
    )


def place(g, x, y, w, h, r=12):
    return image(f"artists/{g}-backdrop.svg", x, y, w, h, 2 * w, r=r) + R(
        x, y, w, h, r, "none", 'stroke="#fff" stroke-opacity=".5" stroke-width="1.6"'
    )


def shield(x, y, g, k=1):
    return f'<g transform="translate({x - 20 * k:g} {y - 24 * k:g})">{kit.shield(0, 0, g, k)}</g>'


def wheel_gauge(x, y, r, v, f="url(#g-neonp)", w=12):
    L = 2 * math.pi * r
    return E(x, y, r, fill="none", ex=f'stroke="{INK}" stroke-width="{w + 4:g}"') + E(
        x,
        y,
        r,
        fill="none",
        ex=f'stroke="{f}" stroke-width="{w:g}" stroke-linecap="round" stroke-dasharray="{L * v:.1f} {L:.1f}" '
        f'transform="rotate(-90 {x:g} {y:g})"',
    )


def ticket(x, y, k, c, icon, rot=-10):
    return at(
        x,
        y,
        k,
        P(
            "M-78 -42H78V-14A14 14 0 0 0 78 14V42H-78V14A14 14 0 0 0 -78 -14Z",
            INK,
            INK,
            6,
            0.45,
            'transform="translate(3 8)"',
        )
        + P(
            "M-78 -42H78V-14A14 14 0 0 0 78 14V42H-78V14A14 14 0 0 0 -78 -14Z",
            lin((0, mix(c, "#FFFFFF", 0.5)), (0.5, c), (1, mix(c, INK, 0.25))),
            "#fff",
            3,
        )
        + P("M38 -34V34", stroke="#fff", sw=3, op=0.7, ex='stroke-dasharray="1 8"')
        + ic(icon, -48, -30, 60, C["ink"])
        + P(star(58, 0, 11, 5), "#fff"),
        rot,
    )


GROUPS = dict(
    aurora=("ilsabet", "norrin", "vessaly", "toma", "ysenne"),
    orchard=("pomelline", "quillon", "marisol", "dex", "clemary"),
    velvet=("saffira", "rook", "oriah", "lucan"),
    comet=("wrenna", "kitsel", "emeric"),
    lantern=("hanae", "tamsa", "fenrisa", "jorund", "odalric"),
)
FACES = ("ysenne", "rook", "clemary", "odalric", "wrenna", "toma", "saffira", "emeric", "tamsa", "lucan")

_ids = iter(range(10**6))


def played(draw, w=640, h=360, view="0 0 1136 640"):
    """What draw puts on a play screen, as a piece of this file."""
    s = PlayScreen(f"s{next(_ids)}n")
    draw(s)
    return (
        f'<defs>{"".join(s.definitions)}</defs>'
        f'<svg width="{int(w)}" height="{int(h)}" viewBox="{view}" preserveAspectRatio="xMidYMid slice">'
        f'{"".join(s.elements)}</svg>'
    )


def lanes(calm=0, more=None, **play):
    """A moment of play (see PlayScreen.draw_play); calm = how dark it lies behind something else."""

    def f(s):
        s.draw_play(**play)
        if calm:
            s.box(0, 0, 1136, 640, INK, 0, calm)
        if more:
            more(s)

    return played(f, view="68 40 1000 563")


LONG = dict(
    notes=[("tap", 3, 0.30), ("tap", 0, 0.40), ("end", 2, 0.36), ("tap", 1, 0.56), ("tap", 3, 0.76)],
    long=[(2, 0.36, 1.0)],
    hits=[(0, CYAN, 0.3), (2, GREEN, 0.12)],
    pressed=(0, 2),
)


def v_notes():
    return lanes(**LONG)


def cap(x, y, w, s, c, h=46):
    return (
        R(x, y + 5, w, h, 9, INK)
        + R(x, y, w, h, 9, lin((0, mix(c, "#2B2760", 0.55)), (1, "#2B2760")), f'stroke="{c}" stroke-width="2"')
        + R(x + 4, y + 3, w - 8, h - 12, 6, "#fff", 'opacity=".10"')
        + n(x + w / 2, y + h / 2 + 5, s, 20)
    )


def v_keys():
    """The keys of the 4, 7 and 13 lanes; of the last, the upper row of the keyboard stands higher."""
    o = room(CYAN, PINK)
    for y, c, k, w in ((24, GREEN, "DFJK", 64), (124, CYAN, "SDF JKL", 60), (236, PINK, "ZSXDCVGBHNJM,", 40)):
        x = 320 - len(k) * (w + 6) / 2 + 3
        o += glow(320, y + 24, 60 + len(k) * (w + 6) * 0.5, c, 0.35, 70)
        for i, s in enumerate(k):
            o += cap(
                x + i * (w + 6), y + (26 if len(k) == 13 and s not in "SDGHJ" else 0), w, s.replace(" ", ""), c
            ) + (P(f"M{x + i * (w + 6) + w / 2 - 12:g} {y + 21:g}v9h24v-9", stroke="#F5F3FF", sw=3) if s == " " else "")
    return o


def v_words():
    def f(s):
        for i, (w, t, c) in enumerate(
            (("STELLAR", 0, CYAN), ("PERFECT", -26, GOLD), ("GOOD", -62, GREEN), ("MISS", 74, "#8A86B8"))
        ):
            x = 172 + i * 264
            s.box(
                x - 112,
                70,
                224,
                500,
                s.linear([(0, "#2A2668", 0.2), (0.3, "#2A2668", 0.95), (1, "#120F33")]),
                18,
                1,
                'stroke="#6F6BC8" stroke-opacity=".6" stroke-width="2"',
            )
            s.box(x - 112, 414, 224, 32, s.linear([(0, c, 0.0), (0.5, c, 0.5), (1, c, 0)]))
            s.box(x - 112, 427, 224, 6, "#fff", 3)
            s.path(
                TAP,
                "none",
                1,
                "#fff",
                2.6,
                f'transform="translate({x:g} 430) scale(1.7)" stroke-opacity=".5"',
            )
            if i < 3:
                s.draw_hit(x, 430, 110, c, 0.3 + 0.14 * i, 0.9 - 0.14 * i)
            s.begin(f'opacity="{0.42 if i == 3 else 1:g}"')
            s.draw_note("tap", x, 430 + t, 164, frame=5)
            s.end()
            s.draw_judgement(x, 186, w)

    return room(PINK, CYAN) + played(f)


def v_fever():
    def f(s):
        s.ellipse(568, 320, 560, 300, s.radial([(0, INK, 0.85), (1, INK, 0)]))
        s.draw_wings(568, 196, 0, 0.86, 2.1)
        s.draw_wings(568, 452, 3, 0.62, 2.1)
        for i, q in enumerate((1, 0.55, 0.25)):
            s.path(
                f"M540 {284 + i * 26:g}L568 {304 + i * 26:g}L596 {284 + i * 26:g}",
                stroke="#fff",
                width=9,
                opacity=1 - i * 0.28,
            )

    return lanes(0.45, level=3) + played(f)


def v_stars():
    o = room(PINK, GOLD) + glow(320, 110, 260, GOLD, 0.55, 150) + confetti(46, 640, 300, 3)
    for x, y, q, a in ((206, 122, 50, -10), (434, 122, 50, 10), (320, 98, 68, 0)):
        o += at(
            x,
            y,
            1,
            glow(0, 0, q * 1.8, GOLD, 0.7)
            + P(star(0, 0, q, q * 0.5), "#7A3A08", "#7A3A08", 13, ex='transform="translate(0 4)"')
            + P(star(0, 0, q, q * 0.5), "url(#g-gold)", "#FFF3C8", 5)
            + P(poly((0, -q), (0, 0), (-q * 0.3, -q * 0.4)), "#fff", op=0.55),
            a,
        )
    o += (
        glass(150, 200, 340, 124)
        + n(320, 256, "1,964,280", 38)
        + coin("rp", 208, 276, 32, "+8,000", 18)
        + coin("headphone", 356, 276, 32, "+2", 18)
    )
    return o


def v_pause():
    return (
        lanes(calm=0.62, **LONG)
        + glass(170, 62, 300, 236, 18, 0.95)
        + key(194, 86, 252, "play", h=60)
        + key(194, 160, 252, "again", "second", 52, coin("headphone", 356, 170, 32, "−1", 17))
        + key(194, 226, 252, "home", "second", 52)
    )


def rank(x, y, w, i, who, score, own=False, h=50, right="", c="#F5F3FF"):
    o = R(x, y, w, h, 12, "#2F3A7A" if own else "url(#g-panel2)") + R(
        x + 0.75,
        y + 0.75,
        w - 1.5,
        h - 1.5,
        11,
        "none",
        'stroke="%s" stroke-width="%g"' % ((CYAN, 2.4) if own else (C["line"], 1.4)),
    )
    return (
        o
        + n(x + 28, y + h / 2 + 7, i, 19, {1: GOLD, 2: "#D9DCF6", 3: "#F2A46A"}.get(i, c))
        + portrait(x + 70, y + h / 2, h * 0.36, who, CYAN if own else "#6A63B8", w=2)
        + ln(x + 102, y + h / 2 - 4.5, 62 + (i * 23 % 40), 9, "#F5F3FF", 0.8 if own else 0.5)
        + (right or n(x + w - 16, y + h / 2 + 6.5, score, 17, "#FFE7A6" if own else "#F5F3FF", "end"))
    )


def v_group():
    return (
        room(VIOLET, CYAN)
        + "".join(
            rank(96, 26 + i * 62, 448, i + 3, w, s, i == 2, 54)
            for i, (w, s) in enumerate(zip(FACES, ("9,412,600", "9,120,450", "8,874,300", "8,402,120", "7,950,800")))
        )
        + ring(96, 150, 448, 54, 12)
    )


def v_borders():
    o = room(GREEN, RED)
    y = 18
    for i, (r, w) in enumerate(zip((4, 5, 6, 15, 16, 17), FACES)):
        up, own = i < 2, i == 2
        o += rank(150, y, 400, r, w, "", own, 44, right=ln(480, y + 18, 54, 9))
        c = GREEN if up else RED if i > 3 else None
        if c:
            o += E(106, y + 22, 19, fill=c, op=0.22) + (
                P(f"M{95:g} {y + 22:g}l11 -11l11 11M{95:g} {y + 32:g}l11 -11l11 11", stroke=c, sw=5)
                if up
                else P(f"M{95:g} {y + 12:g}l11 11l11 -11M{95:g} {y + 22:g}l11 11l11 -11", stroke=c, sw=5)
            )
        else:
            o += ln(94, y + 18, 24, 7)
        y += 50
        if i in (1, 3):
            o += P(f"M84 {y + 4:g}H566", stroke=GREEN if i == 1 else RED, sw=3, ex='stroke-dasharray="3 9"')
            y += 13
    return o


def v_rewards():
    o = room(GOLD, VIOLET)
    for i, (k, q) in enumerate((("gold", "60"), ("silver", "35"), ("bronze", "20"))):
        y = 26 + i * 106
        o += (
            glass(92, y, 456, 94, 16)
            + at(146, y + 86, 0.56, trophy(k))
            + n(212, y + 58, i + 1, 30, TIER[k][0])
            + coin("diamond", 380, y + 23, 48, q, 28)
        )
    return o


def v_rivals():
    o = (
        room(GREEN, CYAN)
        + P("M120 300C240 300 300 250 350 190S470 66 560 60", stroke=CYAN, sw=16, op=0.2)
        + P("M120 300C240 300 300 250 350 190S470 66 560 60", stroke="#D9F6FF", sw=4, ex='stroke-dasharray="2 13"')
    )
    for x, y, w in ((196, 196, "rook"), (318, 122, "clemary"), (446, 214, "lucan")):
        o += (
            portrait(x, y, 34, w, "#6A63B8")
            + arrow(x + 2, y - 56, 0.01)
            + glow(x + 44, y - 30, 44, GREEN, 0.7)
            + cur("headphone", x + 22, y - 54, 44)
        )
    return (
        o
        + glow(536, 74, 90, CYAN, 0.7)
        + portrait(536, 84, 54, "ysenne", CYAN, w=4)
        + P(star(580, 38, 17, 8), "url(#g-gold)", "#7A3A08", 2)
        + glass(48, 262, 160, 66, 16)
        + coin("headphone", 66, 272, 46, "+3", 26, "#A5F7CE")
    )


def v_jump():
    o = room(GREEN, VIOLET)
    for i, (k, h) in enumerate((("silver", 46), ("gold", 92), ("platinum", 138))):
        x = 70 + i * 168
        o += (
            P(f"M{x:g} 360V{340 - h:g}H{x + 160:g}V360Z", lin((0, mix(TIER[k][1], "#1E1A42", 0.5)), (1, "#14112E")))
            + R(x, 338 - h, 160, 6, 3, TIER[k][1])
            + at(x + 80, 338 - h, 0.88, trophy(k))
        )
    return (
        o
        + P("M150 150C180 40 330 -4 452 26", stroke=GREEN, sw=15, op=0.25)
        + P("M150 150C180 40 330 -4 448 25", stroke="#A5F7CE", sw=6)
        + P("M430 4L462 30L424 48", stroke="#A5F7CE", sw=6)
        + ticket(252, 66, 0.86, GREEN, "up")
    )


def deck(x, y, g, lv, k=1, gap=10, empty=(), theme=0, marks=None):
    o = ""
    for i, (w, (gr, l)) in enumerate(zip(GROUPS[g], lv)):
        X = x + i * (92 * k + gap)
        o += kit.empty_slot(X, y, k, g) if i in empty else small(X, y, w, gr, l, (marks or {}).get(i), k, theme)
    return o


SOME = (("S", 4), ("A", 3), ("R", 9), ("B", 5), ("A", 1))


def v_deck():
    return (
        room(PINK, "#C6F24A")
        + glass(26, 52, 588, 252, 18)
        + em("orchard", 46, 66, 44)
        + ln(104, 74, 150, 13, "#F5F3FF", 0.85)
        + ln(104, 95, 90, 8)
        + deck(52, 124, "orchard", SOME, 1.04, 13, (3,))
        + ring(52 + 3 * (92 * 1.04 + 13), 124, 95.7, 135, 9)
        + tap(404, 232, 0.7)
        + key(496, 66, 98, "wand", h=42)
    )


def v_strength():
    return (
        room(PINK, CYAN)
        + large(54, 34, "saffira", "S", 4, 0.9)
        + glass(290, 62, 312, 108)
        + tile(308, 84, 62, "star", GOLD)
        + n(580, 108, "1,240", 28, an="end")
        + gauge(388, 126, 192, 0.78, h=15)
        + glass(290, 190, 312, 108)
        + tile(308, 212, 62, "power", CYAN)
        + n(580, 236, "860", 28, an="end")
        + gauge(388, 254, 192, 0.54, "url(#g-neonc)", 15)
    )


def v_keep():
    return (
        room(VIOLET, GOLD)
        + glass(34, 48, 270, 264, 18)
        + small(112, 70, "hanae", "R", 12, None, 1.2)
        + E(226, 226, 36, fill=INK)
        + E(226, 226, 32, fill="#7A76AB")
        + ic("lock", 206, 206, 40, "#fff")
        + ln(92, 264, 154, 10, "#F5F3FF", 0.6)
        + glass(336, 48, 270, 264, 18)
        + at(386, 86, 1, small(0, 0, "lucan", "C", 1, None, 0.86), -9)
        + at(446, 80, 1, small(0, 0, "emeric", "C", 2, None, 0.86), 5)
        + E(560, 96, 26, fill=INK)
        + E(560, 96, 23, fill=C["gold"])
        + ic("tag", 545, 81, 30, C["ink"])
        + arrow(471, 222, 0.66, GOLD, 90)
        + coin("rp", 404, 250, 42, "+1,200", 22, "#FFE7A6")
    )


def v_grades():
    o = room(CYAN, PINK)
    for i, (g, l) in enumerate((("C", 1), ("B", 2), ("A", 3), ("S", 5), ("R", 27))):
        k = 0.96 + i * 0.065
        o += small(26 + i * 114 + i * i * 1.4, 216 - i * 20 - 130 * k * 0.5, "ilsabet", g, l, None, k, 1)
    return (
        o
        + P(
            "M34 326L606 264L606 278L34 332Z",
            lin((0, "#A9A5D6"), (0.25, GREEN), (0.5, CYAN), (0.75, GOLD), (1, PINK), x2=1, y2=0),
            op=0.85,
        )
        + P("M592 252L620 268L596 290Z", PINK)
    )


def v_deckgrade():
    return (
        room(CYAN, GOLD)
        + "".join(ray(70 + i * 125, 196, 320, 84, 30, 12, CYAN, 0.5) for i in range(5))
        + deck(28, 190, "lantern", (("A", 5), ("S", 2), ("A", 4), ("B", 5), ("A", 3)), 1.08, 21.5)
        + glow(320, 86, 150, CYAN, 0.8)
        + shield(320, 88, "A", 2.7)
        + n(426, 96, "+12", 34, "#A5F7CE", "start")
        + P("M244 66h-36l-12 12h36zM244 92h-62l-12 12h62z", "#D6F6FF")
    )


def v_enhance():
    o = room(PINK, VIOLET) + glow(150, 180, 190, PINK, 0.6) + large(52, 36, "kitsel", "S", 3, 0.9) + plus(292, 150)
    for i in range(6):
        x, y = 330 + i % 3 * 94, 36 + i // 3 * 122
        o += (
            small(
                x,
                y,
                ("lucan", "quillon", "emeric", "bastian")[i],
                ("C", "B", "C", "B")[i],
                (1, 3, 2, 1)[i],
                "material",
                0.82,
            )
            if i < 4
            else kit.empty_slot(x, y, 0.82)
        )
    return o + coin("rp", 332, 290, 38, "2,400", 19) + key(470, 284, 136, "wand", h=48)


def v_chance():
    o = (
        room(GREEN, PINK)
        + glow(320, 178, 240, GREEN, 0.5)
        + wheel_gauge(320, 178, 122, 0.76, "url(#g-green)", 21)
        + small(262, 98, "kitsel", "S", 3, None, 1.24)
    )
    for x, y, w, g, r in (
        (46, 42, "lucan", "C", -8),
        (84, 196, "quillon", "B", 6),
        (516, 42, "emeric", "C", 8),
        (478, 196, "bastian", "B", -6),
    ):
        o += at(x, y, 1, small(0, 0, w, g, 2, "material", 0.82), r)
    return (
        o
        + "".join(
            P(star(320 + 122 * math.cos(a), 178 + 122 * math.sin(a), 9, 2, 4), "#fff")
            for a in (-1.2, -0.3, 0.6, 1.5, 2.4)
        )
        + at(414, 268, 1, E(0, 0, 36, fill=INK) + E(0, 0, 31, fill="url(#g-green)") + ic("up", -21, -23, 42, C["ink"]))
    )


def v_safe():
    o = room(VIOLET, PINK) + glass(26, 26, 588, 308, 18)
    L = (
        ("ilsabet", "R", 27, "equip"),
        ("norrin", "S", 4, "equip"),
        ("hanae", "S", 2, "lock"),
        ("toma", "A", 5, "equip"),
        ("fenrisa", "A", 4, "lock"),
        ("quillon", "B", 3, "material"),
        ("lucan", "C", 1, "material"),
        ("emeric", "C", 2, "material"),
        ("bastian", "B", 1, None),
        ("wrenna", "C", 1, None),
    )
    for i, (w, g, l, m) in enumerate(L):
        x, y = 52 + i % 5 * 110, 44 + i // 5 * 144
        o += small(x, y, w, g, l, None, 0.98, is_faint=i < 5) + (
            at(
                x + 45,
                y + 66,
                1,
                E(0, 0, 25, fill=INK)
                + E(0, 0, 21, fill={"equip": PINK, "lock": "#7A76AB"}[m])
                + ic({"equip": "check", "lock": "lock"}[m], -13, -13, 26, "#fff"),
            )
            if i < 5
            else (kit.material(x + 82, y + 10, 12) if m else "")
        )
    return o


def v_merge():
    return (
        room(GOLD, PINK)
        + small(26, 96, "tamsa", "S", 5, None, 1.2)
        + plus(163, 174, 0.9)
        + small(190, 96, "tamsa", "S", 5, None, 1.2)
        + arrow(358, 174, 1.05, GOLD)
        + glow(510, 176, 180, "#FFB8E0", 0.9)
        + small(424, 48, "tamsa", "R", 1, None, 1.9)
        + dust(24, 632, 340, 3, big=9, x0=400)
    )


def v_rcard():
    o = room(PINK, CYAN) + glow(180, 180, 230, VIOLET, 0.8) + large(70, 30, "norrin", "R", 27, 0.94)
    for i in range(7):
        h = 40 + i * 31
        x = 344 + i * 37
        o += P(
            f"M{x:g} 316V{316 - h:g}l22 -6V310Z",
            lin((0, (PINK, "#FF8A8A", GOLD, "#FFE9A8", "#BFF3FF", CYAN, VIOLET)[i]), (1, mix(VIOLET, INK, 0.6))),
            op=1 if i < 5 else 0.35,
        )
    return (
        o
        + P("M344 250L566 66", stroke="#fff", sw=4, op=0.8, ex='stroke-dasharray="2 11"')
        + n(352, 72, "27", 50, "#FFE6F4", "start")
        + ic("up", 424, 34, 44, GREEN)
    )


def v_profile():
    return (
        room(VIOLET, GOLD)
        + glass(30, 34, 352, 292, 18)
        + portrait(104, 108, 50, "ysenne", GOLD, w=4)
        + ln(176, 82, 150, 15, "#F5F3FF", 0.9)
        + ln(176, 110, 94, 10)
        + R(52, 184, 150, 120, 14, INK, 'opacity=".4"')
        + at(127, 296, 0.70, trophy("gold"))
        + R(212, 184, 150, 120, 14, INK, 'opacity=".4"')
        + em("aurora", 228, 210, 58)
        + shield(324, 244, "A", 1.34)
        + large(412, 40, "ilsabet", "R", 27, 0.86, 3)
    )


def v_edit():
    o = (
        room(CYAN, PINK)
        + glass(34, 34, 572, 92, 18)
        + kit.inset(56, 54, 420, 52, 12)
        + R(56, 54, 420, 52, 12, "none", f'stroke="{CYAN}" stroke-width="2.4"')
        + ln(78, 73, 168, 14, "#F5F3FF", 0.9)
        + R(256, 66, 3, 28, 1, CYAN)
        + key(492, 54, 92, "pencil", h=52)
        + glass(34, 146, 572, 180, 18)
    )
    for i, w in enumerate(
        ("ysenne", "pomelline", "rook", "wrenna", "hanae", "dex", "saffira", "kitsel", "tamsa", "norrin")
    ):
        x, y = 96 + i % 5 * 112, 194 + i // 5 * 82
        o += portrait(x, y, 33, w, CYAN if i == 3 else "#6A63B8", w=3) + (
            E(x, y, 41, fill="none", ex=f'stroke="{CYAN}" stroke-width="3"')
            + at(
                x + 28,
                y - 26,
                1,
                E(0, 0, 13, fill=INK) + E(0, 0, 11, fill="url(#g-cyan)") + ic("check", -7, -7, 14, C["ink"]),
            )
            if i == 3
            else ""
        )
    return o


def device(x, y, w, h, r, s):
    return (
        R(x, y, w, h, r, "#0B0A1C")
        + R(x, y, w, h, r, "none", 'stroke="#CFCBF3" stroke-width="3.4"')
        + clip(
            box(x + 9, y + 9, w - 18, h - 18, max(2, r - 7)), R(x, y, w, h, 0, lin((0, "#4A2F9E"), (1, "#1B1440"))) + s
        )
    )


def v_link():
    o = (
        room(CYAN, GREEN)
        + device(
            38,
            78,
            128,
            220,
            20,
            glow(102, 160, 90, PINK, 0.7)
            + portrait(102, 150, 34, "ysenne", GOLD)
            + ln(70, 206, 64, 9, "#fff", 0.8)
            + gauge(66, 232, 72, 0.7, h=9),
        )
        + device(
            412,
            92,
            200,
            142,
            14,
            glow(512, 160, 110, PINK, 0.7)
            + portrait(470, 162, 30, "ysenne", GOLD)
            + ln(514, 146, 70, 9, "#fff", 0.8)
            + gauge(514, 170, 74, 0.7, h=9),
        )
        + P("M488 236h48l12 40h-72z", "#8A86B8")
        + R(456, 274, 112, 10, 5, "#CFCBF3")
    )
    return (
        o
        + P("M176 180H402", stroke=CYAN, sw=18, op=0.18)
        + P("M176 180H402", stroke="#D9F6FF", sw=4, ex='stroke-dasharray="2 12"')
        + at(
            289,
            180,
            1,
            glow(0, 0, 100, CYAN, 0.8)
            + P("M-46 -56H46V12C46 42 20 58 0 68C-20 58 -46 42 -46 12Z", "url(#g-cyan)", "#fff", 4)
            + kestrel(0, -22, 0.86, C["ink"]),
        )
        + at(
            334, 238, 1, E(0, 0, 24, fill=INK) + E(0, 0, 20, fill="url(#g-green)") + ic("check", -13, -13, 26, C["ink"])
        )
    )


def v_backstore():
    o = room(PINK, CYAN)
    P_ = ("comet", "orchard", "lantern", "aurora", "velvet", "comet")
    for i, g in enumerate(P_[:5]):
        x, y = 34 + i % 3 * 194, 28 + i // 3 * 160
        o += (
            R(x, y, 184, 148, 14, "url(#g-panel)")
            + place(g, x + 6, y + 6, 172, 97, 9)
            + (
                coin("rp", x + 40, y + 109, 32, "12,000", 18)
                if i not in (1, 3)
                else at(
                    x + 92, y + 125, 1, R(-28, -14, 56, 28, 14, "url(#g-green)") + ic("check", -11, -11, 22, C["ink"])
                )
            )
        )
    return (
        o
        + R(422, 188, 184, 148, 14, "url(#g-panel)")
        + R(428, 194, 172, 97, 9, INK, 'opacity=".55"')
        + ic("clock", 490, 218, 48, GOLD)
        + ln(468, 308, 92, 10)
        + ring(228, 28, 184, 148, 14)
    )


def v_backlist():
    o = room(VIOLET, PINK)
    for i, (g, x, y, r) in enumerate((("velvet", 62, 60, -5), ("orchard", 190, 88, 2), ("lantern", 330, 60, 5))):
        o += at(
            x,
            y,
            1,
            R(-8, -8, 256, 152, 14, "#F5F3FF")
            + place(g, 0, 0, 240, 136, 8)
            + E(0, 0, 23, fill=INK)
            + E(0, 0, 19, fill="url(#g-cyan)")
            + n(0, 8, i + 1, 21, C["ink"]),
            r,
        )
    return o + at(
        320,
        300,
        1,
        P("M-96 -6C-60 34 60 34 96 -6", stroke=CYAN, sw=14, op=0.2)
        + P("M-96 -6C-60 34 60 34 92 -2", stroke="#D9F6FF", sw=6)
        + P("M68 -4L96 -10L102 18", stroke="#D9F6FF", sw=6),
    )


def goal(x, y, w, icon, c, v, prize, right="", h=84):
    return (
        glass(x, y, w, h, 16)
        + tile(x + 14, y + 13, h - 26, icon, c)
        + ln(x + h + 6, y + 20, w * 0.32, 12, "#F5F3FF", 0.85)
        + gauge(
            x + h + 6,
            y + h - 34,
            w - h - 118 if not right else w - h - 150,
            v,
            "url(#g-green)" if v == 1 else "url(#g-neonp)",
            13,
        )
        + (right or cur(prize, x + w - 76, y + h / 2 - 26, 52))
    )


def v_missions():
    return (
        room(PINK, GREEN)
        + goal(60, 30, 520, "note", PINK, 0.66, "diamond")
        + goal(60, 136, 520, "cards", CYAN, 1, "rp")
        + goal(60, 242, 520, "wand", GOLD, 0.3, "headphone")
        + at(
            566, 146, 1, E(0, 0, 18, fill=INK) + E(0, 0, 15, fill="url(#g-green)") + ic("check", -10, -10, 20, C["ink"])
        )
    )


def v_mission():
    return (
        room(CYAN, PINK)
        + goal(40, 44, 560, "note", PINK, 0.6, "rp", key(466, 64, 116, "next", "second", 58), 100)
        + arrow(320, 180, 0.7, CYAN, 90)
        + goal(40, 214, 560, "note", PINK, 1, "rp", key(466, 234, 116, "gift", "cyan", 58), 100)
        + tap(560, 290, 0.66)
    )


def poster(base, w, h, px):
    return raster(svg(w, h, base), px, q=84)


def v_events():
    o = room(GOLD, PINK)
    for b, x, y, r in (
        (lambda: tour_tall(), 54, 56, -6),
        (lambda: steps(560, 780, 280, 330, 330, 62, 128, 0.84), 414, 56, 6),
        (lambda: festival(560, 780, (244, 322), 1.02, 0.42, 3, 24), 228, 30, 0),
    ):
        o += at(
            x,
            y,
            1,
            R(-6, -6, 192, 260, 16, INK, 'opacity=".4" transform="translate(0 8)"')
            + clip(box(0, 0, 180, 250, 12), f'<image width="180" height="250" href="{poster(b(), 560, 780, 400)}"/>')
            + R(0, 0, 180, 250, 12, "none", 'stroke="#F5F3FF" stroke-width="3.4"'),
            r,
        )
    return o + "".join(
        P(f"M{282 + i * 26:g} 326h{20:g} l-3 12h-{20:g}z", CYAN if i == 1 else "#fff", op=1 if i == 1 else 0.35)
        for i in range(3)
    )


def v_page():
    o = (
        room(CYAN, VIOLET)
        + glass(26, 24, 588, 312, 18)
        + em("aurora", 44, 36, 50)
        + ln(108, 46, 150, 14, "#F5F3FF", 0.9)
        + ln(108, 70, 86, 8)
        + gauge(392, 54, 196, 0.74, "url(#g-neonc)", 15)
    )
    G_ = "RSABBSAC B"
    for i in range(10):
        w = GROUPS["aurora"][i % 5]
        o += small(
            58 + i % 5 * 108,
            94 + i // 5 * 118,
            w,
            G_[i] if G_[i] != " " else "C",
            0 if G_[i] != "R" else 27,
            None,
            0.84,
            i // 5,
            is_faint=i in (7, 8),
        )
    return o


def v_badges():
    o = room(GOLD, CYAN)
    for i, (g, gr, v) in enumerate(
        (("comet", "C", 0.2), ("velvet", "B", 0.45), ("lantern", "A", 0.6), ("orchard", "S", 0.8), ("aurora", "R", 1))
    ):
        x, y = 74 + i * 123, 214 - i * 14
        k = 1 + i * 0.08
        c = kit.GRADES[gr][1]
        o += (
            glow(x, y - 40, 84 * k, c, 0.6)
            + wheel_gauge(x, y - 40, 46 * k, v, c, 9)
            + shield(x, y - 40, gr, 1.46 * k)
            + em(g, x - 19, y + 38 * k, 38)
        )
    return (
        o
        + P("M60 324H574", stroke="#fff", sw=5, op=0.2)
        + P(
            "M60 324H574",
            stroke=lin(
                (0, "#A9A5D6"), (0.25, GREEN), (0.5, CYAN), (0.75, GOLD), (1, PINK), x1=60, x2=574, y2=0, user=True
            ),
            sw=5,
        )
        + P("M566 310L590 324L566 338Z", PINK)
    )


def v_bars():
    o = room(GREEN, GOLD)
    for y, icon, c, v, f in ((50, "cards", CYAN, 0.72, "url(#g-neonc)"), (200, "spark", GOLD, 1, "url(#g-neong)")):
        o += (
            glass(40, y, 560, 112, 18)
            + tile(58, y + 24, 64, icon, c)
            + gauge(144, y + 46, 330, v, f, 22)
            + "".join(P(f"M{144 + 330 * q / 4:g} {y + 40:g}v34", stroke=INK, sw=3, op=0.5) for q in (1, 2, 3))
            + gift(540, y + 70, 1.05, PINK if v == 1 else VIOLET)
        )
    return o + tap(556, 286, 0.66)


def v_themes():
    o = room(PINK, VIOLET)
    for r in range(3):
        y = 20 + r * 110
        o += (
            glass(24, y, 592, 102, 14)
            + (ring(24, y, 592, 102, 14) if r == 0 else "")
            + "".join(
                small(40 + i * 74, y + 7, w, "SARAB"[(i + r) % 5], (4, 3, 12, 2, 5)[(i + r) % 5], None, 0.68, r)
                for i, w in enumerate(GROUPS["orchard"])
            )
            + key(432, y + 28, 104, "check", "primary" if r == 0 else "second", 46)
            + (ic("lock", 556, y + 33, 36, GOLD if r == 0 else C["faint"]))
        )
    return o


def v_burning():
    return lanes(
        level=3,
        notes=[("tap", 1, 0.34), ("star", 2, 0.5), ("tap", 3, 0.62), ("tap", 0, 0.76)],
        hits=[(1, PINK, 0.3)],
        pressed=(1,),
        more=lambda s: s.draw_wings(568, 96, 3, 0.8, 1.3),
    ) + "".join(
        at(14 + i * 30, 40 + i * 8, 1, small(0, 0, w, g, l, None, 0.9, 1), -10 + i * 7)
        for i, (w, g, l) in enumerate((("dex", "B", 5), ("marisol", "A", 3), ("pomelline", "S", 4)))
    )


def live(x, y, who, theme=1, k=1, words=False):
    """Live theme card: a picture between two film edges, 226 x 318."""
    i = f"r-{who}-{int(theme)}"
    large(0, 0, who, "S", 4, 1, theme)
    f = lin((0, "#2A1A5E"), (1, "#0F0B26"))
    h = "".join(R(a, 12 + j * 24.6, 11, 14, 3, "#F5F3FF", 'opacity=".85"') for a in (5, 210) for j in range(12))
    return at(
        x,
        y,
        k,
        R(-6, -2, 238, 328, 15, INK, 'opacity=".5"')
        + clip(
            box(0, 0, 226, 318, 12),
            f'<use href="#{i}"/>'
            + R(0, 0, 21, 318, 0, f)
            + R(205, 0, 21, 318, 0, f)
            + h
            + P("M120 0H160L50 318H10Z", "#fff", op=0.12),
        )
        + R(0, 0, 226, 318, 12, "none", 'stroke="url(#g-prism)" stroke-width="5"'),
    )


def sign(x, y, k=1, c="#fff"):
    return at(
        x,
        y,
        k,
        P(
            "M0 20C14 -28 30 -30 22 4C16 30 2 26 12 8C24 -12 34 8 40 10C50 12 48 -8 58 -2C66 4 54 18 66 12"
            "C78 4 78 -34 92 -30C102 -24 74 14 90 12C104 10 112 -2 128 -6M10 34C50 22 96 22 136 26",
            stroke=c,
            sw=4.6,
        ),
    )


def v_book():
    o = (
        room(VIOLET, GOLD)
        + P(
            "M320 330C250 304 120 304 34 322V56C120 36 250 36 320 64C390 36 520 36 606 56V322C520 304 390 304 320 330Z",
            INK,
            INK,
            10,
            0.5,
        )
        + P(
            "M320 322C250 296 120 296 40 312V48C120 30 250 30 320 58Z",
            lin((0, "#3A2F86"), (0.9, "#2A2163"), (1, "#120E34"), x2=1, y2=0),
            "#8A7AE0",
            2.4,
        )
        + P(
            "M320 322C390 296 520 296 600 312V48C520 30 390 30 320 58Z",
            lin((0, "#120E34"), (0.1, "#2A2163"), (1, "#3A2F86"), x2=1, y2=0),
            "#8A7AE0",
            2.4,
        )
    )
    for i, (w, th) in enumerate((("pomelline", 2), ("dex", 2), ("quillon", 2), ("marisol", 1))):
        o += live((66, 190, 344, 468)[i], (70, 78, 78, 70)[i], w, th, 0.50)
    return (
        o
        + "".join(ln(x, y, 86, 9, "#F5F3FF", 0.5) for x, y in ((80, 252), (204, 260), (358, 260), (482, 252)))
        + P("M320 58V322", stroke="#0B0A1C", sw=4, op=0.6)
    )


def v_switches():
    return (
        room(PINK, CYAN)
        + live(60, 30, "ilsabet", 1, 0.94)
        + glass(306, 64, 296, 104, 18)
        + tile(326, 84, 64, "cards", CYAN)
        + ln(408, 110, 74, 12, "#F5F3FF", 0.8)
        + toggle(510, 97)
        + glass(306, 192, 296, 104, 18)
        + tile(326, 212, 64, "image", VIOLET)
        + ln(408, 238, 60, 12, "#F5F3FF", 0.8)
        + toggle(510, 225, False)
    )


def v_lead():
    return (
        hall(640, 360, 236)
        + at(320, 70, 1, glow(0, 0, 200, VIOLET, 0.7))
        + live(112, 96, "norrin", 1, 0.60)
        + live(392, 96, "vessaly", 1, 0.60)
        + glow(320, 190, 180, "#FFB8E0", 0.7)
        + live(232, 48, "ilsabet", 1, 0.78)
        + at(420, 58, 1, E(0, 0, 26, fill=INK) + E(0, 0, 22, fill="url(#g-gold)") + ic("star", -14, -15, 28, C["ink"]))
    )


def v_months():
    o = (
        room(CYAN, GOLD)
        + glass(28, 40, 584, 280, 18)
        + jacket("polar", 46, 58, 118)
        + ln(46, 194, 118, 12, "#F5F3FF", 0.85)
        + ln(46, 218, 72, 8)
        + n(46, 276, "1,907,415", 20, "#FFE7A6", "start")
    )
    for i, v in enumerate((0.35, 0.5, 0.42, 0.66, 0.58, 0.72, 0.9, 0.62, 0.8, 0.97, 0, 0)):
        x = 196 + i * 33
        ok = v > 0.6
        o += (
            R(x, 66, 24, 196, 8, INK, 'opacity=".38"')
            + (
                R(x, 262 - 190 * v, 24, 190 * v, 8, "url(#g-gold)" if ok else "url(#g-second)")
                + (P(star(x + 12, 250 - 190 * v + 26, 8, 3.8), "#7A3A08") if ok else "")
                if v
                else ""
            )
            + n(x + 12, 286, i + 1, 12, CYAN if i == 9 else C["muted"])
        )
    return (
        o + P("M190 146H598", stroke=GOLD, sw=3, ex='stroke-dasharray="3 8"') + ring(196 + 9 * 33 - 3, 62, 30, 204, 9)
    )


def v_steps():
    o = room(GOLD, PINK)
    for i, (v, c) in enumerate(((4, CYAN), (7, GREEN), (10, VIOLET), (13, PINK))):
        x, h = 44 + i * 140, 60 + i * 48
        o += (
            P(f"M{x:g} 360V{350 - h:g}H{x + 132:g}V360Z", lin((0, mix(c, "#1E1A42", 0.42)), (1, "#14112E")))
            + R(x, 348 - h, 132, 6, 3, c)
            + gift(x + 66, 332 - h, 0.9 + i * 0.14, c)
            + n(x + 66, 392 - h, v, 24)
            + ic("note", x + 18, 371 - h, 24, C["muted"])
        )
    return o


def v_podium():
    o = room(GOLD, VIOLET) + jacket("thirteen", 34, 34, 130, 14) + glow(400, 130, 220, GOLD, 0.5)
    for i, w, x, h, c in (
        (2, "odalric", 248, 92, "#D9DCF6"),
        (3, "clemary", 520, 66, "#F2A46A"),
        (1, "saffira", 384, 134, GOLD),
    ):
        o += (
            P(f"M{x - 62:g} 360V{352 - h:g}H{x + 62:g}V360Z", lin((0, mix(c, "#1E1A42", 0.45)), (1, "#14112E")))
            + R(x - 62, 350 - h, 124, 6, 3, c)
            + n(x, 402 - h, i, 34, c)
            + portrait(x, 292 - h, 48 if i == 1 else 38, w, c, w=4)
        )
    return o + ic("crown", 358, 60, 52, GOLD) + ln(34, 182, 130, 13, "#F5F3FF", 0.85) + ln(34, 206, 80, 9)


def v_places():
    return room(VIOLET, GOLD) + "".join(
        rank(
            34,
            24 + i * 64,
            572,
            i + 1,
            w,
            "",
            i == 2,
            56,
            coin("rp", 476, 38 + i * 64, 30, p, 17) + (coin("diamond", 380, 38 + i * 64, 30, d, 17) if d else ""),
        )
        for i, (w, d, p) in enumerate(
            (
                ("saffira", "10", "5,000"),
                ("odalric", "7", "4,000"),
                ("ysenne", "5", "3,000"),
                ("clemary", "", "3,000"),
                ("rook", "", "2,500"),
            )
        )
    )


def setting(x, y, w, icon, c, right, h=74):
    return (
        glass(x, y, w, h, 14)
        + tile(x + 12, y + 12, h - 24, icon, c)
        + ln(x + h + 6, y + h / 2 - 6, w * 0.22, 12, "#F5F3FF", 0.8)
        + right
    )


def choice(x, y, w, k, on, what):
    s = "".join(
        (R(x + 4 + i * (w - 8) / k, y + 4, (w - 8) / k - 4, 38, 9, "url(#g-cyan)") if i == on else "")
        + what(i, x + 4 + (i + 0.5) * (w - 8) / k - 2, y + 23, C["ink"] if i == on else C["muted"])
        for i in range(k)
    )
    return kit.inset(x, y, w, 46, 12) + s


def v_general():
    return (
        room(CYAN, VIOLET)
        + setting(
            60,
            34,
            520,
            "globe",
            CYAN,
            choice(354, 48, 206, 3, 1, lambda i, x, y, c: kit.text(x, y + 7, "Aあ文"[i], 20, 700, c, "middle")),
        )
        + setting(
            60,
            126,
            520,
            "sort",
            GOLD,
            choice(354, 140, 206, 2, 0, lambda i, x, y, c: ic(("people", "note")[i], x - 13, y - 13, 26, c)),
        )
        + setting(60, 218, 520, "horn", PINK, toggle(492, 237))
    )


def v_cache():
    return (
        room(GREEN, CYAN)
        + device(
            70,
            60,
            250,
            206,
            18,
            glow(195, 160, 150, CYAN, 0.5)
            + "".join(
                R(98 + i % 3 * 68, 88 + i // 3 * 62, 56, 48, 9, c, f'opacity="{o:g}"')
                + ic(k, 112 + i % 3 * 68, 98 + i // 3 * 62, 28, "#fff", o)
                for i, (c, k, o) in enumerate(
                    (
                        (PINK, "note", 1),
                        (CYAN, "image", 1),
                        (VIOLET, "note", 0.5),
                        (GOLD, "image", 0.32),
                        (GREEN, "note", 0.2),
                        (PINK, "image", 0.12),
                    )
                )
            ),
        )
        + gauge(70, 292, 250, 0.28, "url(#g-green)", 20)
        + arrow(376, 166, 0.9, GREEN)
        + at(
            506,
            172,
            1,
            glow(0, 0, 120, GREEN, 0.6)
            + R(-62, -62, 124, 124, 28, "url(#g-second)", f'stroke="{GREEN}" stroke-width="3"')
            + ic("trash", -40, -42, 80, "#A5F7CE"),
        )
        + dust(20, 620, 300, 4, ("#fff", "#A5F7CE"), big=8, x0=400, y0=40)
    )


def bud(x, y, e):
    return '<g transform="translate(%g %g) scale(%g 1)">%s</g>' % (
        x,
        y,
        e,
        glow(0, 0, 110, CYAN, 0.5)
        + P(
            "M8 18L22 104C23 112 14 116 8 112C2 108 -4 60 -12 26Z",
            lin((0, "#F5F3FF"), (1, "#9A92D8"), x2=1),
            "#4A4480",
            2.4,
        )
        + E(0, 0, 40, 36, lin((0, "#FFFFFF"), (1, "#B4ADE6"), x2=0.7), ex='stroke="#4A4480" stroke-width="2.4"')
        + P("M-34 -14C-52 -16 -56 16 -36 18Z", lin((0, "#4A4480"), (1, "#1E1A42")))
        + E(10, -8, 13, 11, CYAN, 0.9)
        + P("M-14 -22C-6 -28 6 -28 14 -24", stroke="#fff", sw=4),
    )


def waves(x, y, e, c=CYAN, k=1):
    return "".join(
        P(
            f"M{x + e * (26 + i * 24) * k * 0.6:g} {y - (22 + i * 18) * k:g}"
            f"A{(34 + i * 24) * k:g} {(34 + i * 24) * k:g} 0 "
            f"0 {int(e > 0)} {x + e * (26 + i * 24) * k * 0.6:g} {y + (22 + i * 18) * k:g}",
            stroke=c,
            sw=6 * k,
            op=1 - i * 0.28,
        )
        for i in range(3)
    )


def v_buds():
    return (
        room(CYAN, VIOLET)
        + bud(214, 122, 1)
        + bud(426, 122, -1)
        + waves(142, 122, -1, CYAN, 0.8)
        + waves(498, 122, 1, CYAN, 0.8)
        + at(320, 118, 1.5, P("M-10 16V-16L14 -21V10", stroke="#fff", sw=4) + E(-16, 17, 7.5, 6) + E(8, 11, 7.5, 6))
        + glass(186, 262, 268, 72, 18)
        + tile(202, 274, 48, "phones", CYAN)
        + toggle(362, 280)
    )


def v_timing():
    def f(s):
        for i, x in enumerate((220, 394, 568, 742, 916)):
            s.draw_note("tap", x + (0 if i < 2 else 26), 236, 122)

    w = "".join(
        R(
            54 + i * 12.6,
            134 - v,
            6.6,
            2 * v,
            3,
            PINK if i % 10 == 5 else VIOLET,
            f'opacity="{1 if i % 10 == 5 else 0.55:g}"',
        )
        for i in range(43)
        for v in (9 + 46 * abs(math.sin(i * 0.63)) * (1.1 if i % 10 == 5 else 0.55),)
    )
    return (
        room(PINK, CYAN)
        + glass(34, 34, 572, 196, 18)
        + w
        + played(f)
        + glass(34, 248, 572, 84, 18)
        + at(120, 284, 1.25, kit.slider(0, 0, 320, 0.75, steps=5))
        + "".join(
            n(120 + i * 100, 322, v, 15, CYAN if i == 3 else C["muted"])
            for i, v in enumerate(("−2", "−1", "0", "+1", "+2"))
        )
    )


def v_display():
    def f(s):
        for i, w in enumerate((104, 150, 206)):
            s.draw_note("tap", 260 + i * 290, 440, w)

    return (
        room(VIOLET, PINK)
        + device(
            60,
            30,
            240,
            140,
            14,
            at(60, 30, 1, hall(240, 140, 96, n=5) + neon_kestrel(120, 36, 0.95) + confetti(22, 240, 100, 3, 0.6)),
        )
        + device(
            340,
            30,
            240,
            140,
            14,
            at(
                340,
                30,
                1,
                R(0, 0, 240, 140, 0, "#1E1850") + R(0, 104, 240, 40, 0, "#2A2163") + kestrel(120, 36, 0.95, "#6A5FC0"),
            ),
        )
        + at(288, 158, 1, E(0, 0, 21, fill=INK) + E(0, 0, 17, fill="url(#g-gold)") + ic("star", -11, -12, 22, C["ink"]))
        + at(
            568, 158, 1, E(0, 0, 21, fill=INK) + E(0, 0, 17, fill="url(#g-green)") + ic("power", -11, -11, 22, C["ink"])
        )
        + glass(34, 190, 572, 142, 18)
        + played(f)
        + "".join(E(146 + i * 163, 314, 5, fill=CYAN if i == 1 else C["bright_line"]) for i in range(3))
        + ring(246, 202, 128, 98, 14)
    )


def v_taps():
    def f(s):
        s.box(60, 330, 1016, 8, "#fff", 4)
        for i in range(8):
            x = 116 + i * 129
            if i < 5:
                s.draw_hit(x, 334, 70, CYAN if i != 2 else GOLD, 0.34)
            s.path(
                TAP,
                "none" if i > 4 else CYAN,
                1,
                "#fff",
                5,
                f'transform="translate({x:g} 336) scale(.92)" stroke-opacity="{1 if i < 5 else 0.45:g}"',
            )

    o = (
        room(CYAN, VIOLET)
        + glow(320, 130, 330, CYAN, 0.4, 120)
        + "".join(
            R(
                54 + i * 12.6,
                60 - v,
                6.6,
                2 * v,
                3,
                CYAN if i % 6 == 1 else VIOLET,
                f'opacity="{0.9 if i % 6 == 1 else 0.4:g}"',
            )
            for i in range(43)
            for v in (26 if i % 6 == 1 else 6 + 8 * abs(math.sin(i)),)
        )
    )
    o += '<g transform="translate(0 -36)">%s</g>' % (
        played(f)
        + "".join(n(65 + i * 72.6, 240, i + 1, 19, CYAN if i < 5 else C["faint"]) for i in range(8))
        + tap(356, 204, 0.95)
    )
    return (
        o
        + glass(90, 262, 460, 70, 18)
        + kit.inset(130, 290, 380, 14, 7)
        + "".join(E(320 + q, 297, 8, fill=CYAN, op=0.55) for q in (18, 34, 41, 52, 27))
        + P("M320 278V316", stroke="#fff", sw=3, op=0.6)
        + P("M354 274l-9 -12h18z", GOLD)
        + ic("swap", 102, 286, 22, C["muted"])
    )


def v_voice():
    return (
        room(PINK, GOLD)
        + glow(190, 180, 230, PINK, 0.6)
        + portrait(176, 172, 122, "ilsabet", "#FF8CBF", 1, 5)
        + waves(292, 146, 1, "#FF8CBF", 1)
        + glass(396, 62, 210, 100, 18)
        + tile(412, 80, 64, "volume", PINK)
        + toggle(514, 94)
        + glass(396, 196, 210, 100, 18)
        + tile(412, 214, 64, "pencil", GOLD)
        + toggle(514, 228)
        + sign(96, 278, 1.16)
    )


def v_goods():
    o = room(PINK, CYAN)
    for i, (c, x, q, g) in enumerate(
        (("rp", 62, 132, VIOLET), ("headphone", 242, 156, GREEN), ("diamond", 444, 132, CYAN))
    ):
        o += glow(x + q / 2, 166, 130, g, 0.7) + E(x + q / 2, 272, 74, 13, INK, 0.5) + cur(c, x, 166 - q / 2, q)
    return (
        o
        + "".join(
            cur(c, x, y, s)
            for c, x, y, s in (
                ("rp", 40, 228, 46),
                ("rp", 164, 216, 54),
                ("headphone", 222, 238, 44),
                ("headphone", 384, 234, 48),
                ("diamond", 424, 236, 44),
                ("diamond", 552, 222, 52),
            )
        )
        + dust(26, 640, 320, 6, big=7)
    )


def v_days():
    o = (
        room(GOLD, PINK)
        + glass(40, 40, 330, 282, 18)
        + R(40, 40, 330, 52, 18, "url(#g-primary)")
        + "".join(R(x, 26, 12, 34, 6, "#F5F3FF") for x in (106, 290))
    )
    for i in range(12):
        x, y = 58 + i % 4 * 76, 106 + i // 4 * 70
        o += (
            R(x, y, 66, 60, 10, INK if i != 6 else "#2F3A7A", 'opacity=".55"' if i != 6 else "")
            + cur(("rp", "headphone", "rp", "diamond")[i % 4], x + 16, y + 8, 34)
            + (
                at(x + 50, y + 46, 1, E(0, 0, 12, fill="url(#g-green)") + ic("check", -8, -8, 16, C["ink"]))
                if i < 6
                else ""
            )
            + (ring(x, y, 66, 60, 10) if i == 6 else "")
        )
    return o + "".join(
        glass(396, 40 + i * 98, 206, 86, 16)
        + tile(410, 53 + i * 98, 60, k, c)
        + ln(484, 70 + i * 98, 80, 12, "#F5F3FF", 0.8)
        + ln(484, 90 + i * 98, 54, 8)
        + at(596, 46 + i * 98, 1, kit.dot(0, 0, 9))
        for i, (k, c) in enumerate((("mission", GREEN), ("horn", PINK), ("gift", GOLD)))
    )


def v_levels():
    o = room(CYAN, PINK)
    for i, (q, c, f) in enumerate(((4, GREEN, "green"), (7, CYAN, "cyan"), (13, PINK, "primary"))):
        x = 40 + i * 192
        o += (
            glass(x, 44, 176, 270, 18)
            + clip(
                box(x + 12, 58, 152, 160, 12),
                R(x + 12, 58, 152, 160, 0, "#0F0C2A")
                + "".join(
                    P(
                        poly(
                            (x + 88 + (j - q / 2 + 0.07) * 10 / q * 2, 58),
                            (x + 88 + (j + 1 - q / 2 - 0.07) * 10 / q * 2, 58),
                            (x + 88 + (j + 1 - q / 2 - 0.07) * 148 / q, 218),
                            (x + 88 + (j - q / 2 + 0.07) * 148 / q, 218),
                        ),
                        lin((0, c, 0.1), (1, c, 0.75)),
                    )
                    for j in range(q)
                ),
            )
            + R(x + 12, 200, 152, 4, 2, "#fff")
        )
        for j in range(3):
            o += at(
                x + 44 + j * 44,
                262,
                1,
                P(
                    star(0, 0, 19, 9.4),
                    "url(#g-gold)" if j < 3 - i else "#fff",
                    "#7A3A08" if j < 3 - i else None,
                    2,
                    1 if j < 3 - i else 0.18,
                ),
            )
    return o + at(512, 138, 1, E(0, 0, 42, fill=INK, op=0.82) + ic("lock", -24, -25, 48, "#fff"))


def flag(x, y, k, c=GOLD):
    return at(
        x,
        y,
        k,
        P("M0 60V-60", stroke="#F5F3FF", sw=8)
        + P("M4 -58C30 -76 50 -40 86 -56V4C50 20 30 -16 4 2Z", lin((0, "#FFE7A6"), (1, c)), "#7A3A08", 2)
        + P(star(44, -28, 17, 8), "#7A3A08"),
    )


def v_challenge():
    return (
        room(PINK, GOLD)
        + jacket("bloom", 44, 62, 220, 18)
        + flag(214, 92, 0.88)
        + n(300, 128, "1,650,000", 42, "#FFE7A6", "start")
        + gauge(300, 152, 296, 0.84, "url(#g-neong)", 20)
        + "".join(E(316 + i * 42, 220, 15, fill=PINK if i < 2 else "#fff", op=1 if i < 2 else 0.2) for i in range(3))
        + gift(540, 276, 1.3)
    )


def v_rehearsal():
    def f(s):
        s.draw_wings(568, 120, 0, 0.04, 1.6, True)

    return (
        lanes(calm=0.2, **LONG)
        + played(f)
        + glass(150, 276, 340, 66, 18, 0.95)
        + tile(166, 286, 46, "swap", CYAN)
        + coin("headphone", 250, 288, 42, "−1", 22)
        + toggle(402, 292)
    )


def v_mail():
    o = room(PINK, CYAN)
    for i, (c, t) in enumerate((("rp", 1), ("headphone", 1), ("diamond", 0))):
        y = 34 + i * 102
        o += (
            glass(50, y, 540, 88, 16)
            + R(50, y + 18, 5, 52, 2.5, GOLD)
            + R(70, y + 12, 64, 64, 12, INK, 'opacity=".5"')
            + cur(c, 80, y + 22, 44)
            + ln(152, y + 26, 180 - i * 24, 13, "#F5F3FF", 0.85)
            + ln(152, y + 52, 92, 9)
            + ic("clock", 346, y + 32, 24, RED if i == 1 else C["muted"])
            + ln(376, y + 40, 42, 9, RED if i == 1 else "#CFCBF3", 0.8)
            + key(450, y + 18, 122, "gift", "cyan", 52)
        )
    return o


def v_full():
    o = (
        room(RED, GOLD)
        + glass(40, 36, 560, 200, 18)
        + "".join(
            at(64 + i * 58, 58, 1, small(0, 0, w, "CBACBABCA"[i], 1 + i % 4, None, 1.06))
            for i, w in enumerate(("emeric", "quillon", "wrenna", "lucan", "bastian", "fenrisa", "marisol", "rook"))
        )
    )
    return (
        o
        + glass(40, 254, 560, 78, 18)
        + tile(54, 264, 58, "cards", GOLD)
        + gauge(130, 284, 300, 1, "url(#g-neong)", 20)
        + n(582, 302, "200 / 200", 22, "#FFE7A6", "end")
    )


def v_packs():
    o = room(PINK, GOLD) + at(122, 196, 0.92, card_pack("premium"), -7) + glow(240, 120, 200, "#FFB8E0", 0.6)
    for i, (w, g, l, v) in enumerate(
        (
            ("hanae", "R", 1, 0.06),
            ("norrin", "S", 1, 0.16),
            ("dex", "A", 1, 0.34),
            ("wrenna", "B", 1, 0.7),
            ("emeric", "C", 1, 1),
        )
    ):
        x = 232 + i * 78
        o += (
            small(x, 58, w, g, l, None, 0.78)
            + R(x + 18, 326 - 120 * v, 36, 120 * v, 7, f"url(#gr-{g})")
            + R(x + 8, 326, 56, 4, 2, "#fff", 'opacity=".4"')
        )
    return o


def v_all():
    o = room(GOLD, CYAN) + glow(320, 176, 230, GOLD, 0.6)
    r = random.Random(3)
    for j, (q, m) in enumerate(((146, 9), (246, 14))):
        for i in range(m):
            a = i / m * 6.283 + j * 0.2
            x, y = 320 + q * 1.14 * math.cos(a), 180 + q * 0.66 * math.sin(a)
            o += (
                portrait(
                    round(x),
                    round(y),
                    25 - j * 3,
                    FACES[(i * 3 + j) % 10],
                    ("#6A63B8", CYAN, PINK, GOLD)[(i + j) % 4],
                    w=2.4,
                )
                if -20 < y < 380
                else ""
            )
    return o + at(320, 176, 0.72, slant_star())


def v_exchange():
    return (
        room(CYAN, GOLD)
        + jacket("noise", 40, 70, 200, 18)
        + R(40, 70, 200, 200, 18, INK, 'opacity=".45"')
        + jacket("fold", 400, 70, 200, 18)
        + ring(400, 70, 200, 200, 18, GOLD)
        + at(
            320, 150, 1.9, f'<g transform="translate(-24 -24) scale(2)">{kit.ICONS["swap"].replace("@", "#F5F3FF")}</g>'
        )
        + coin("diamond", 276, 240, 46, "10", 26)
        + glass(220, 296, 200, 44, 14)
        + ic("clock", 236, 305, 26, GOLD)
        + gauge(274, 312, 128, 0.8, "url(#g-neong)", 12)
    )


def v_alive():
    return (
        room(PINK, VIOLET)
        + glow(210, 180, 250, PINK, 0.7)
        + live(100, 26, "tamsa", 2, 0.98)
        + sign(150, 268, 1.02, "#FFF3D0")
        + "".join(
            glass(392, 44 + i * 96, 190, 82, 16) + tile(408, 56 + i * 96, 58, k, c) + waves(482, 85 + i * 96, 1, c, 0.5)
            for i, (k, c) in enumerate((("pencil", GOLD), ("volume", PINK), ("film", CYAN)))
        )
    )


# ------------------------------------------------------------------ small pictures of the help popups
def h_group():
    o = room(VIOLET, "#C6F24A", 480, 270)
    for i, g in enumerate(GROUP):
        x = 56 + i * 92
        on = i == 1
        c = GROUP[g]["colour"]
        o += (
            glow(x, 135, 110, c, 0.8)
            + E(x, 135, 50, fill=INK)
            + E(x, 135, 50, fill="none", ex=f'stroke="{c}" stroke-width="5"')
            + em(g, x - 34, 101, 68)
            if on
            else E(x, 135, 36, fill=INK, op=0.6)
            + E(x, 135, 36, fill="none", ex=f'stroke="{C["bright_line"]}" stroke-width="2.4"')
            + em(g, x - 23, 112, 46, "#8A84C8")
        )
    return o + tap(168, 176, 0.72)


def h_face():
    o = room(PINK, CYAN, 480, 270)
    for x, w, q, on in ((92, "quillon", 58, 0), (388, "dex", 58, 0), (240, "pomelline", 80, 1)):
        o += (
            (glow(x, 135, 150, CYAN, 0.7) if on else "")
            + portrait(x, 135, q, w, CYAN if on else C["bright_line"], w=7 if on else 3)
            + ("" if on else E(x, 135, q + 4, fill=INK, op=0.38))
        )
    return o + at(
        298, 78, 1, E(0, 0, 22, fill=INK) + E(0, 0, 18, fill="url(#g-cyan)") + ic("check", -12, -12, 24, C["ink"])
    )


def h_grade():
    o = room(CYAN, GOLD, 480, 270) + glass(24, 28, 260, 214, 16)
    for i in range(6):
        o += small(
            42 + i % 3 * 78,
            42 + i // 3 * 97,
            GROUPS["comet"][i % 3],
            "SABA B"[i] if i != 4 else "C",
            (4, 3, 2, 1, 0, 2)[i],
            None,
            0.66,
            i // 3,
            is_faint=i == 4,
        )
    return (
        o
        + glow(382, 135, 110, GOLD, 0.6)
        + wheel_gauge(382, 135, 66, 0.75, "url(#g-gold)", 17)
        + shield(382, 135, "S", 1.66)
    )


def h_points():
    o = room(GREEN, PINK, 480, 270)
    for x, y, r, w, g in ((36, 22, -10, "tamsa", "A"), (120, 10, -2, "jorund", "B"), (204, 20, 7, "fenrisa", "S")):
        o += at(x, y, 1, small(0, 0, w, g, 3, None, 0.88), r)
    return (
        o
        + "".join(
            P(
                f"M{x:g} {146:g}C{x:g} {176:g} {x + 20:g} {180:g} {x + 30:g} {196:g}",
                stroke=CYAN,
                sw=4,
                ex='stroke-dasharray="1 9"',
            )
            for x in (80, 160, 246)
        )
        + gauge(36, 206, 326, 0.82, "url(#g-neonc)", 26)
        + gift(416, 222, 1.35, PINK)
        + glow(318, 219, 40, "#fff", 0.7)
    )


def h_equip():
    return room(PINK, CYAN, 480, 270) + at(
        96,
        -6,
        1.2,
        "".join(kit.empty_slot(14 + i * 74, 132, 0.68, "comet") for i in range(3))
        + small(14, 132, "wrenna", "A", 3, None, 0.68)
        + small(88, 132, "emeric", "B", 4, None, 0.68)
        + ring(162, 132, 62.6, 88.4, 7)
        + P("M150 60C170 66 186 80 192 104", stroke="#D9F6FF", sw=4, ex='stroke-dasharray="1 9"')
        + at(128, 14, 1, glow(40, 56, 80, GOLD, 0.7) + small(0, 0, "kitsel", "S", 4, None, 0.78), 12),
    )


def four(th, c, lit):
    """Four cards side by side, each in its theme; light joins them when it is the same one. Its colour is no grade's."""
    o = room(*(c if lit else (VIOLET, CYAN)), 240, 270) + (glow(120, 135, 150, c[0], 0.85) if lit else "")
    for i, w in enumerate(("saffira", "rook", "oriah", "lucan")):
        o += at(
            34 + i % 2 * 92,
            20 + i // 2 * 120,
            1,
            (
                "".join(
                    R(
                        -q,
                        -q,
                        79 + 2 * q,
                        112 + 2 * q,
                        8 + q,
                        "none",
                        f'stroke="#FFFFFF" stroke-width="{s:g}" opacity="{a:g}"',
                    )
                    for q, s, a in ((5, 14, 0.22), (3, 7, 0.9))
                )
                if lit
                else ""
            )
            + small(0, 0, w, "A", 0, None, 0.86, th[i]),
        )
    return o


def h_from():
    return four((0, 1, 2, 3), None, False)


def h_to():
    return four((1, 1, 1, 1), (PINK, VIOLET), True) + at(
        120, 135, 1, E(0, 0, 27, fill=INK) + E(0, 0, 23, fill="url(#g-primary)") + ic("spark", -15, -15, 30, "#fff")
    )


POPUPS = (
    ("profile-group", 480, h_group),
    ("profile-face", 480, h_face),
    ("collection-grade", 480, h_grade),
    ("collection-points", 480, h_points),
    ("deck-equip", 480, h_equip),
    ("deck-theme-from", 240, h_from),
    ("deck-theme-to", 240, h_to),
)


def v_today():
    return (
        room(PINK, GOLD)
        + jacket("sugar", 38, 58, 232, 20)
        + ring(38, 58, 232, 232, 20, GOLD)
        + at(258, 66, 1, P(star(0, 0, 30, 14), "url(#g-gold)", "#7A3A08", 3))
        + "".join(
            R(306, 70 + i * 70, 296, 56, 16, "url(#g-primary)" if i == 0 else "url(#g-second)")
            + ic("play", 326, 84 + i * 70, 28, C["ink"] if i == 0 else C["muted"])
            + R(452, 79 + i * 70, 136, 38, 19, "#1C0B30", 'opacity=".85"')
            + coin(c, 466, 82 + i * 70, 32, v, 19)
            for i, (c, v) in enumerate((("headphone", "−3"), ("headphone", "−3"), ("rp", "−1,000")))
        )
    )


if __name__ == "__main__":
    picture(
        "event/lantern-%s",
        560,
        780,
        lambda: festival(560, 780, (244, 322), 1.02, 0.42, 3, 24) + shade(560, 780, 0, 1, 0.92, "#1A0A28", 0.34),
        titled("623000001", 280, 718, 500, 74, "middle"),
        "zh en ja",
    )
    picture(
        "news/lantern-%s",
        560,
        304,
        lambda: festival(560, 304, (414, 128), 0.54, 0.44, 5, 22, calm=0.4) + shade(560, 304, 1, 0, 0.78, "#1A0A28"),
        titled("623000001", 26, 172, 292, 56),
        "ja zh en",
    )
    picture(
        "news/lantern-wide-%s",
        840,
        240,
        lambda: festival(840, 240, (640, 112), 0.48, 0.42, 8, 26, calm=0.4) + shade(840, 240, 1, 0, 0.78, "#1A0A28"),
        titled("623000001", 34, 142, 400, 62),
        "ja zh en",
    )
    picture("notice/month", 1000, 560, lambda: festival(1000, 560, (690, 236), 0.94, 0.45, 11, 30))
    T = dict(c=("#FFFFFF", "#D9F6FF", "#7FDCFF"), edge="#2A0F5E")
    picture("event/tour-%s", 560, 780, tour_tall, titled("623000002", 280, 412, 500, 58, "middle", **T), "zh en ja")
    picture(
        "event/tour-head-%s",
        1672,
        420,
        lambda: tour_wide(1672, 420, 560, 66, 300, 178, 12),
        titled("623000002", 56, 240, 470, 104, **T),
        "zh en ja",
    )
    picture("news/tour-%s", 560, 304, tour_news, titled("623000002", 280, 236, 330, 44, "middle", **T), "ja zh en")
    picture(
        "news/tour-wide-%s",
        840,
        240,
        lambda: tour_wide(840, 240, 268, 34, 174, 92, 6),
        titled("623000002", 24, 136, 240, 52, **T),
        "ja zh en",
    )
    picture("event/lantern-ground", 2208, 1216, festival_far)
    picture("event/tour-tail", 1672, 420, tour_map)
    picture("event/tour-ground", 1824, 1152, road)
    picture("event/tour-tab-1", 1672, 268, wings_view)
    picture("event/tour-tab-2", 1672, 268, dressing_room)
    picture("event/lantern-item", 80, 80, lambda: at(40, 33, 1, paper(21, 1.75)), sharp=3)
    picture(
        "event/pass-%s",
        560,
        780,
        lambda: steps(560, 780, 280, 330, 330, 62, 128, 0.84) + shade(560, 780, 0, 1, 0.7, "#120D30", 0.3),
        titled("181412004", 280, 716, 480, 76, "middle"),
        "zh en ja",
    )
    picture("event/pass-product", 400, 376, pass_card)
    picture(
        "news/league-%s",
        560,
        304,
        league,
        titled("625100001", 280, 58, 500, 44, "middle", c=("#FFFFFF", "#FFF3C8", "#FFD36B")),
        "ja zh en",
    )
    G_ = dict(c=("#FFFFFF", "#E4FFF2", "#8AF5C0"), edge="#0A3A3A")
    picture(
        "news/free-cards-%s",
        560,
        304,
        lambda: gift_stage(560, 304, 420, 134, 0.76),
        titled("625100002", 24, 172, 232, 50, **G_),
        "ja zh en",
    )
    picture(
        "news/free-cards-wide-%s",
        840,
        240,
        lambda: gift_stage(840, 240, 660, 104, 0.66),
        titled("625100002", 34, 142, 430, 54, **G_),
        "ja zh en",
    )
    picture(
        "news/pass-wide-%s",
        840,
        240,
        lambda: steps(840, 240, 610, 116, 300, 40, 44, 0.36) + shade(840, 240, 1, 0, 0.7, "#120D30", 0.5),
        titled("181412004", 34, 142, 380, 62),
        "ja zh en",
    )
    picture(
        "news/starter-wide-%s",
        840,
        240,
        trunk,
        titled("625100003", 30, 136, 366, 46, c=("#FFFFFF", "#FFE3F0", "#FF9AC8"), edge="#2A0F4E"),
        "ja zh en",
    )
    picture("notice/welcome", 1000, 560, welcome)
    picture("calibration", 1136, 640, calibration, sharp=1.5)
    picture("fool-stage", 1136, 640, fool_stage, sharp=1.5)
    for k, f in [*globals().items()]:
        if k.startswith("v_"):
            picture("guide/" + k[2:], 640, 360, f, sharp=2)
    for k, w, f in POPUPS:
        picture("help/" + k, w, 270, f, sharp=2)
    with open(os.path.join(RECIPES, "pages.csv"), "w", newline="") as f:
        csv.writer(f, lineterminator="\n").writerows([("name", "width", "height", "source", "crop", "mask")] + ROWS)
