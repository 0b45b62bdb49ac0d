#!/usr/bin/python3
"""Kestrava goods: store, rewards, tickets, packs, trophies and the scenes that sell them.

  /usr/bin/python3 make_goods.py              every picture as SVG in world/art/drawings, and recipes/goods.csv
  /usr/bin/python3 make_goods.py store/news   only the names that begin so

No filters, no bitmaps, no text: every word is a path.
An object (pack, ticket, trophy ...) is drawn round its own origin; `with s.at(x, y, size, turn):` places it."""
import csv
import math
import os
import re
import sys
from contextlib import contextmanager

sys.dont_write_bytecode = True
import kit
from artists.cast import CAST, file_name
from artists.groups import EMBLEM, GROUP
from artists.wardrobe import THEMES, dressed
from compact import packed
from figure.portrait import Portrait
from folders import DRAWINGS, RECIPES, TABLES
from pen import Sheet, exact, mix, moved, oval, smooth, star, xy

INK, NIGHT, WHITE = "#0B0A1C", "#14122B", "#FFFFFF"
TONE = {  # light, main, deep, dark
    "violet": ("#D9CEFF", "#9B7BFF", "#5A3DE0", "#24125E"),
    "pink": ("#FFC9E0", "#FF4F9A", "#C41C70", "#4A0A38"),
    "gold": ("#FFF3C8", "#FFC94A", "#EE8E2A", "#6A3210"),
    "cyan": ("#D6F8FF", "#35D0FF", "#1478D4", "#0C2B66"),
    "green": ("#D2FFE8", "#4BE39B", "#149A6C", "#083F34"),
    "night": ("#8E8AE8", "#34307E", "#16143F", "#07061C"),
    "white": ("#FFFFFF", "#F3EEFF", "#BDB2E6", "#5F5596"),
    "red": ("#FFC2BC", "#FF5D5D", "#C02848", "#4A0A26"),
    "grey": ("#F1EFFF", "#B7B3E0", "#7470AA", "#2E2B53"),
    "bronze": ("#FFE0BC", "#D08A56", "#8A4A2A", "#3A1A16"),
    "silver": ("#FFFFFF", "#C9D3E6", "#7F8CB0", "#2E3658"),
    "platinum": ("#F2FEFF", "#7FE3F0", "#3A96C8", "#123A66"),
}
GRADE = dict(c="grey", b="green", a="cyan", s="gold", r="pink")
PRISM = ["#FF7DB5", "#FFD36B", "#7BF0C4", "#55CFFF", "#A98BFF"]
A = CAST
WHO = {file_name(p): p for p in A}


# ---------------------------------------------------------------- path data
def curves(d):
    """Absolute path data with M L C Q Z only (icons use arcs, H and V)."""
    t = re.findall(r"[A-Za-z]|-?\d*\.?\d+", d)
    i = 0
    x = y = sx = sy = 0
    o = []
    c = ""
    while i < len(t):
        if t[i].isalpha():
            c = t[i]
            i += 1
        u = c.upper()
        rel = c.islower()
        n = dict(M=2, L=2, H=1, V=1, C=6, S=4, Q=4, A=7, Z=0)[u]
        a = [float(v) for v in t[i : i + n]]
        i += n
        if u == "Z":
            o.append("Z")
            x, y = sx, sy
            continue
        if u == "A":
            q = a[5] + (x if rel else 0), a[6] + (y if rel else 0)
            o += arc(x, y, *a[:5], *q)
            x, y = q
            continue
        if u == "H":
            a = [a[0] + (x if rel else 0), y]
        elif u == "V":
            a = [x, a[0] + (y if rel else 0)]
        elif rel:
            a = [v + (y if j % 2 else x) for j, v in enumerate(a)]
        o.append(("L" if u in "HV" else u) + " ".join(f"{v:.4f}" for v in a))
        x, y = a[-2:]
        if u == "M":
            sx, sy = x, y
            c = "l" if rel else "L"
    return "".join(o)


def arc(x1, y1, rx, ry, rot, big, sweep, x2, y2):
    """An SVG arc as cubic curves."""
    if (x1, y1) == (x2, y2):
        return []
    p = math.radians(rot)
    c, s = math.cos(p), math.sin(p)
    dx, dy = (x1 - x2) / 2, (y1 - y2) / 2
    u, v = c * dx + s * dy, c * dy - s * dx
    k = math.sqrt(max(1, (u / rx) ** 2 + (v / ry) ** 2))
    rx *= k
    ry *= k
    q = math.sqrt(max(0, (rx * ry) ** 2 - (rx * v) ** 2 - (ry * u) ** 2) / ((rx * v) ** 2 + (ry * u) ** 2)) * (
        1 if big != sweep else -1
    )
    cu, cv = q * rx * v / ry, -q * ry * u / rx
    t0 = math.atan2((v - cv) / ry, (u - cu) / rx)
    dt = math.atan2((-v - cv) / ry, (-u - cu) / rx) - t0
    if sweep and dt < 0:
        dt += 2 * math.pi
    if not sweep and dt > 0:
        dt -= 2 * math.pi
    n = max(1, math.ceil(abs(dt) / 1.6))
    e = dt / n
    h = 4 / 3 * math.tan(e / 4)
    o = []
    P = lambda a, b: (
        c * rx * a - s * ry * b + c * cu - s * cv + (x1 + x2) / 2,
        s * rx * a + c * ry * b + s * cu + c * cv + (y1 + y2) / 2,
    )
    for i in range(n):
        a, b = t0 + i * e, t0 + (i + 1) * e
        o.append(
            "C%.4f %.4f %.4f %.4f %.4f %.4f"
            % (
                *P(math.cos(a) - h * math.sin(a), math.sin(a) + h * math.cos(a)),
                *P(math.cos(b) + h * math.sin(b), math.sin(b) - h * math.cos(b)),
                *P(math.cos(b), math.sin(b)),
            )
        )
    return o


def grown(t, k=10):
    """Icon markup with all measures times k, so that rounding to 0.1 does not hurt it."""
    m = lambda v: f"{round(float(v) * k, 2):g}"
    t = re.sub(r' d="([^"]+)"', lambda q: ' d="%s"' % moved(curves(q[1]), lambda x, y: (x * k, y * k)), t)
    t = re.sub(r' (cx|cy|rx|ry|r|x|y|width|height|stroke-width)="(-?[\d.]+)"', lambda q: f' {q[1]}="{m(q[2])}"', t)
    return re.sub(r"rotate\((-?[\d.]+) ([\d.]+) ([\d.]+)\)", lambda q: f"rotate({q[1]} {m(q[2])} {m(q[3])})", t)


def box(x, y, w, h, r=0):
    return (
        f"M{x + r:g} {y:g}H{x + w - r:g}Q{x + w:g} {y:g} {x + w:g} {y + r:g}V{y + h - r:g}"
        f"Q{x + w:g} {y + h:g} {x + w - r:g} {y + h:g}H{x + r:g}Q{x:g} {y + h:g} {x:g} {y + h - r:g}V{y + r:g}"
        f"Q{x:g} {y:g} {x + r:g} {y:g}Z"
    )


def poly(*p):
    return "M" + "L".join(f"{xy(q)}" for q in p) + "Z"


MARK = curves(" ".join(kit.kestrel_bars()))
SMALL = curves(" ".join(kit.kestrel_bars(kit.FIVE)))  # the seven- and the five-bar kestrel


def placed(d, x, y, k):
    return moved(d, lambda u, v: (x + u * k, y + v * k))


# ---------------------------------------------------------------- one picture
class Holder(Portrait):
    """Shows a card instead of the thing in the fist; `card` = how it is turned."""

    card = 0

    def thing(self, kind):
        group = GROUP[self.look.group]
        top, middle, bottom = group["skies"][0]
        ground = self.linear([(0, mix(bottom, WHITE, 0.25)), (0.5, middle), (1, top)])
        gold = self.linear([(0, "#FFF3C8"), (0.35, "#FFC94A"), (0.65, "#F1962B"), (1, "#FFF3C8")], 0, 0, 1, 1)
        mark = EMBLEM[self.look.group].replace("currentColor", mix(group["colour"], WHITE, 0.35))
        return (
            f'<g transform="translate(0 -80) rotate({self.card}) scale(.86)">'
            f'<path d="{box(-57, -80, 114, 160, 10)}" fill="{ground}" stroke="{gold}" '
            'stroke-width="6"/><path d="M14 -80H42L-22 80H-50Z" fill="#fff" opacity=".2"/>'
            '<circle r="37" fill="#0B0A1C" opacity=".6"/>'
            f'<circle r="37" fill="none" stroke="{group["colour"]}" stroke-width="3"/>'
            f'<g transform="scale(1.35)">{mark}</g></g>'
        )


class Pic(Sheet):
    def __init__(self, name, w, h):
        super().__init__("q", ("#FF4F9A", "#35D0FF"), name)
        self.w, self.h = w, h
        self.people = 0
        self.foreign = []

    @contextmanager
    def at(self, x=0, y=0, k=1, rot=0, opacity=1, kx=None):
        self.add(
            '<g transform="translate(%g %g)%s%s"%s>'
            % (
                round(x, 1),
                round(y, 1),
                f" rotate({round(rot, 2):g})" if rot else "",
                "" if k == 1 and not kx else f" scale({kx or k:g} {k:g})" if kx else f" scale({round(k, 4):g})",
                f' opacity="{opacity:g}"' if opacity != 1 else "",
            )
        )
        yield
        self.end()

    @contextmanager
    def cut(self, d):
        self.clip(d)
        yield
        self.end()

    def svg(self, w=None, h=None):
        t = packed(
            f'<svg xmlns="http://www.w3.org/2000/svg" width="{self.w:g}" height="{self.h:g}" viewBox="0 '
            f'0 {self.w:g} {self.h:g}"><defs>{"".join(self.definitions)}</defs>{"".join(self.elements)}</svg>'
        )
        for i, f in enumerate(self.foreign):
            t = t.replace(f"<!--{int(i)}-->", f)
        return t.replace("<defs></defs>", "")

    # light and shade without filters
    def hand_shade(self, x, y, rx, c, a=0.7, ry=None, core=0):
        self.ellipse(
            x,
            y,
            rx,
            ry or rx,
            fill=self.radial(
                ([(0, WHITE, a)] if core else [(0, c, a)])
                + [(0.25 if core else 0.5, c, a * (0.8 if core else 0.36)), (1, c, 0)]
            ),
        )

    def spot(self, d, dy=8, r=12, a=0.42, c="#05030F"):
        """A soft shadow of the outline d."""
        with self.at(0, dy):
            for i in (1, 0.8, 0.6, 0.4, 0.2):
                self.path(d, c, round(a * 0.17, 3), c, round(r * 2 * i, 1))

    def ground(self, x, y, rx, ry=None, a=0.6):
        self.ellipse(
            x,
            y,
            rx,
            ry or rx * 0.16,
            fill=self.radial([(0, "#05030F", a), (0.55, "#05030F", a * 0.6), (1, "#05030F", 0)]),
        )

    def v(self, *c, x1=0, y1=0, x2=0, y2=1):
        return self.linear([(i / (len(c) - 1), q) for i, q in enumerate(c)], x1, y1, x2, y2)

    def dia(self, *c):
        return self.v(*c, x2=1)

    def metal(self, t):
        l, m, d, k = TONE[t]
        return self.linear([(0, l), (0.22, m), (0.45, l), (0.62, d), (0.82, m), (1, l)], 0, 0, 1, 0.35)

    def glint(self, x, y, r, opacity=1, c=WHITE):
        self.path(star(x, y, r, r * 0.14, 4), c, opacity)
        self.ellipse(x, y, r * 0.5, fill=self.radial([(0, c, 0.7 * opacity), (1, c, 0)]))

    def glints(self, pts, c=WHITE):
        for x, y, r in pts:
            self.glint(x, y, r, 1, c)

    def dust(self, n, box_, c=(WHITE,), r=(1.5, 4), opacity=(0.4, 1), free=None):
        for _ in range(n):
            x, y = self.random.uniform(box_[0], box_[2]), self.random.uniform(box_[1], box_[3])
            if free and free(x, y):
                continue
            self.ellipse(
                x,
                y,
                self.random.uniform(*r),
                fill=self.random.choice(c),
                opacity=round(self.random.uniform(*opacity), 2),
            )

    def confetti(self, n, box_, k=1):
        for _ in range(n):
            q = self.random.uniform(4, 8) * k
            a = self.random.uniform(0, 3.1)
            x, y = self.random.uniform(box_[0], box_[2]), self.random.uniform(box_[1], box_[3])
            u, v = (math.cos(a) * q, math.sin(a) * q), (-math.sin(a) * q * 0.5, math.cos(a) * q * 0.5)
            self.path(
                poly(
                    (x - u[0] - v[0], y - u[1] - v[1]),
                    (x + u[0] * 0.5 - v[0], y + u[1] * 0.5 - v[1]),
                    (x + u[0] + v[0], y + u[1] + v[1]),
                    (x - u[0] * 0.5 + v[0], y - u[1] * 0.5 + v[1]),
                ),
                self.random.choice(("#FF8CBF", "#9BEBFF", "#FFE7A6", "#BFAEFF", "#A5F7CE")),
                round(self.random.uniform(0.5, 1), 1),
            )

    # signs of the kit
    def kit(self, t, k, new=()):
        for a, b in new:
            t = t.replace(a, b)
        for i in dict.fromkeys(re.findall(r"url\(#(c-\w+)\)", t)):
            g = re.sub(r' id="[^"]+"', ' id="%s"', kit.DEFINITIONS[i], 1)
            for a, b in new:
                g = g.replace(a, b)
            if g not in self.known:
                self.known[g] = self.new_id()
                self.definitions.append(g % self.known[g])
            t = t.replace(f"#{i})", f"#{self.known[g]})")
        self.add(f'<g transform="scale({k / 10:g})">{grown(t)}</g>')

    def icon(self, n, x, y, size, c=WHITE, rot=0):
        with self.at(x, y, 1, rot):
            self.add(
                f'<g transform="translate({-size / 2:g} {-size / 2:g}) '
                f'scale({round(size / 240, 4):g})">{grown(kit.ICONS[n].replace("@", c))}</g>'
            )

    def cur(self, n, x, y, size, rot=0, new=()):
        with self.at(x, y, 1, rot), self.at(-size / 2, -size / 2):
            self.kit(kit.CURRENCIES[n], size / 32, new)

    def emblem(self, g, x, y, size, c):
        self.add(
            f'<g transform="translate({x:g} {y:g}) '
            f'scale({round(size / 420, 4):g})">{grown(EMBLEM[g].replace("currentColor", c))}</g>'
        )

    def letter(self, ch, x, y, size, fill, slant=0, stroke=None, width=0):
        d, w = kit.outline(ch)
        k = size / 730
        d = moved(
            curves(d), lambda u, v: (x + (u - w / 2) * k - v * k * slant - size * slant / 2, y + v * k + size / 2)
        )
        if stroke:
            self.path(d, stroke, stroke=stroke, width=width)
        self.path(d, fill)

    def bird(self, x, y, k, fill, small=False, opacity=1, line=None, width=2):
        self.path(
            placed(SMALL if small else MARK, x, y - 18 * k, k),
            fill,
            opacity,
            line or fill,
            (width if line else 1.6 * k),
        )

    # people: portraits, 452 x 636, eyes at y 240
    def person(self, who, theme=None, ground=False, x=0, y=0, k=1, flip=False, **change):
        """The artist, cut out (or with the backdrop of the theme); x, y = the point between the eyes."""
        self.people += 1
        q = dict(dressed(WHO[who]["id"], theme) if theme else WHO[who])
        q.update(id=f"p{int(self.people)}z", who=WHO[who]["id"])
        q.update(change)
        holder = Holder if "card" in q else Portrait
        Holder.card = q.pop("card", 0)
        a = holder(q).draw(ground)
        self.definitions += a.definitions
        self.add(
            f'<g transform="translate({x - 226 * k * (-1 if flip else 1):.1f} {y - 236 * k:.1f}) '
            f'scale({-k if flip else k:g} {k:g})">{"".join(a.elements)}</g>'
        )

    def film(self, name):
        """A live theme card (drawings/live), middle at 0, 0; before those are drawn, the artist's first card."""
        p = f"{DRAWINGS}/live/{name}.svg"
        who = name.rsplit("-", 1)[1]
        if not os.path.exists(p):
            return self.person(who, THEMES[WHO[who]["group"]][0], True, 0, -82)
        i = len(self.foreign)
        t = open(p).read()
        root, t = re.match(r"(?s).*?<svg([^>]*)>(.*)</svg>", t).groups()
        root = re.sub(r' (xmlns(:\w+)?|width|height|viewBox|version)="[^"]*"', "", root)
        t = re.sub(r'\bid="', f'id="f{int(i)}-', t)
        t = re.sub(r'(url\(|href=")#', r"\1#f%d-" % i, t)
        self.foreign.append(f"<g{root}>{t}</g>")
        self.add(f'<g transform="translate(-226 -318)"><!--{int(i)}--></g>')

    def draw_face(self, who, x, y, r, ring, theme=None, w=5, **change):
        self.ellipse(x, y, r + w * 0.5, fill=ring)
        with self.cut(oval(x, y, r - w * 0.5, r - w * 0.5)):
            self.person(who, theme, True, x, y + r * 0.04, r / 146, **change)


# ---------------------------------------------------------------- objects
PACK = {  # foil, edge, sign on the disc
    "normal": ("violet", "white", "mark"),
    "premium": ("pink", "gold", "mark"),
    "special": ("night", "gold", "mark"),
    "group": ("cyan", "gold", "people"),
    "year": ("white", "gold", "1"),
    "first-year": ("white", "gold", "ring"),
    "second-year": ("white", "gold", "rings"),
    "limited": ("night", "gold", "clock"),
}


class Goods(Pic):
    def dark_skin(self, tone):
        """The ground of a pack's sign."""
        l, m, d, k = TONE[tone]
        return self.radial(
            [(0, mix(d, k, 0.55)), (1, k)] if tone != "white" else [(0, "#4A3F96"), (1, "#1C1644")], 0.4, 0.3, 0.8
        )

    def foil(self, kind, shadow=1):
        """Card pack, 200 x 290."""
        tone, edge, sign = PACK[kind]
        l, m, d, k = TONE[tone]
        el, em, ed, ek = TONE[edge]
        n = 14
        w = 196 / n
        side = (
            lambda e: f"L{e * 98:g} {-e * 113:g}C{e * 92:g} {-e * 102:g} {e * 93:g} {-e * 88:g} {e * 95:g} {-e * 66:g}"
            f"C{e * 99:g} {-e * 22:g} {e * 99:g} {e * 22:g} {e * 95:g} {e * 66:g}"
            f"C{e * 93:g} {e * 88:g} {e * 92:g} {e * 102:g} {e * 98:g} {e * 113:g}L{e * 98:g} {e * 138:g}"
        )
        zig = lambda e: "".join(
            f"L{-e * 98 + e * (i + 0.5) * w:g} {-e * 145:g}L{-e * 98 + e * (i + 1) * w:g} {-e * 138:g}"
            for i in range(n)
        )
        out = "M-98 -138" + zig(1) + side(1) + zig(-1) + side(-1) + "Z"
        if shadow:
            self.spot(out, 10, 12, 0.5)
        self.path(
            out, self.linear([(0, l), (0.2, m), (0.5, mix(m, d, 0.5)), (0.75, d), (1, mix(d, k, 0.35))], 0.1, 0, 0.9, 1)
        )
        with self.cut(out):
            for x, q, a in ((-150, 34, 0.16), (-84, 12, 0.2), (20, 58, 0.13), (104, 16, 0.18), (150, 40, 0.1)):
                self.path(f"M{x + 70:g} -150L{x + 70 + q:g} -150L{x + q - 4:g} 150L{x - 4:g} 150Z", WHITE, a)
            self.bird(0, 42, 3.1, "none", line=WHITE, width=2.5, opacity=0.16)
            if tone == "white":
                for x, q in ((-118, 15), (-92, 5), (58, 46), (114, 6)):
                    self.path(
                        f"M{x + 70:g} -150L{x + 70 + q:g} -150L{x + q - 4:g} 150L{x - 4:g} 150Z", self.metal("gold")
                    )
            if kind in ("special", "limited"):
                for i in range(26):
                    x, y = self.random.uniform(-92, 92), self.random.uniform(-110, 110)
                    self.path(
                        star(x, y, self.random.choice((4, 6, 9)), 1.4 if i % 2 else 2.6, 4 if i % 2 else 5),
                        self.random.choice((el, em)),
                        0.95,
                    )
        # disc with the sign
        self.ellipse(0, -14, 66, fill=self.metal(edge))
        self.ellipse(0, -14, 59, fill=self.dark_skin(tone))
        self.ellipse(0, -14, 54, fill="none", opacity=0.5, more=f'stroke="{em}" stroke-width="1.6"')
        g = self.v(WHITE, el, em)
        if sign in ("mark", "ring", "rings"):
            self.bird(0, -14, 1.02 if sign == "mark" else 0.86, g)
        if sign in ("ring", "rings"):
            self.ellipse(0, -14, 48, fill="none", more=f'stroke="{em}" stroke-width="4.500"')
            if sign == "rings":
                self.ellipse(0, -14, 40, fill="none", more=f'stroke="{el}" stroke-width="3.600"')
        if sign in ("people", "clock"):
            self.icon(sign, 0, -14, 78, el)
        if sign == "1":
            self.letter("1", 0, -14, 66, g, 0.25)
        self.path("M-44 -52C-26 -72 14 -76 34 -62", stroke=WHITE, width=4, opacity=0.55)
        # slanted plate with three sparks
        self.path("M-38 72L50 72L38 96L-50 96Z", self.metal(edge))
        self.path("M-35 75L46 75", stroke=WHITE, width=2, opacity=0.7)
        for x in (-22, 0, 22):
            self.path(star(x, 84, 8, 2.2, 4), ek)
        with self.cut(out):  # sealed ends, folds, shine
            for e in (-1, 1):
                y = e * 130
                self.path(
                    box(-100, y - 17, 200, 34),
                    self.linear([(0, el), (0.5, em), (1, ed)] if edge != "white" else [(0, l), (1, m)]),
                )
                self.path(
                    f"M-98 {y:g}H98",
                    stroke=WHITE,
                    width=34,
                    opacity=0.34,
                    more='stroke-dasharray="3 4" style="stroke-linecap:butt"',
                )
                self.path(f"M-100 {e * 113:g}H100", stroke=k, width=2, opacity=0.45)
                self.path(f"M-100 {e * 111:g}H100", stroke=WHITE, width=1.5, opacity=0.5)
                for x, q, h, a in ((-78, 7, 34, 0.3), (-48, 4, 16, 0.2), (26, 5, 20, 0.2), (74, 6, 38, 0.3)):
                    self.path(poly((x - q, e * 111), (x, e * 111), (x - q * 0.4, e * (111 - h))), WHITE, a)
                    self.path(poly((x, e * 111), (x + q, e * 111), (x - q * 0.4, e * (111 - h))), d, a)
            if edge == "gold":
                self.path(
                    "M-93 -112C-90 -60 -97 -20 -97 0C-97 20 -90 60 -93 112M93 -112C90 -60 97 -20 97 0"
                    "C97 20 90 60 93 112",
                    stroke=em,
                    width=6,
                )
                self.path("M-91 -112C-88 -60 -94 -20 -94 0C-94 20 -88 60 -91 112", stroke=WHITE, width=1.6, opacity=0.8)
            self.path(
                box(-100, -146, 200, 292),
                self.linear(
                    [(0, WHITE, 0.34), (0.09, WHITE, 0.05), (0.3, WHITE, 0), (0.8, k, 0), (1, k, 0.5)], 0, 0, 1, 0.06
                ),
            )
            self.path(
                "M-16 -150L30 -150L-70 150L-116 150Z",
                self.linear([(0, WHITE, 0.42), (0.6, WHITE, 0.12), (1, WHITE, 0.3)]),
            )

    def packs(self, kind, places, shadow=1):
        for x, y, k, rot in places:
            with self.at(x, y, k, rot):
                self.foil(kind, shadow)

    def prism(self, x2=1, y2=0.6):
        return self.linear([(i / 4, c) for i, c in enumerate(PRISM)], 0, 0, x2, y2)

    def shield(self, x, y, g, k=1):
        """Grade badge as on the cards, letter as a path."""
        l, m, d, n = kit.GRADES[g.upper()]
        f = (
            self.linear(
                [(0, "#FF4F9A"), (0.28, "#FFC94A"), (0.5, "#F5F3FF"), (0.72, "#35D0FF"), (1, "#9B7BFF")], 0, 0, 1, 1
            )
            if g in "rR"
            else self.linear([(0, l), (0.3, m), (0.62, d), (0.8, m), (1, l)], 0, 0, 1, 1)
        )
        with self.at(x, y, k):
            self.path("M-20 -24H20V6L0 25L-20 6Z", f, stroke=INK, width=2.2)
            self.path("M-15 -19H15V4L0 18L-15 4Z", n)
            self.letter(g.upper(), 0, -4, 18, l)

    def ticket(self, tone, sign=None, grade=None, plain=False):
        """Choice ticket, 320 x 176: picture on the left, stub with the grade on the right. sign() draws round 0, 0."""
        l, m, d, k = TONE[tone]
        W, H, p, q = 160, 88, 76, 13
        c = q * 0.5523
        out = (
            f"M{-W + 14:g} {-H:g}H{p - q:g}C{p - q:g} {-H + c:g} {p - c:g} {-H + q:g} {p:g} {-H + q:g}"
            f"C{p + c:g} {-H + q:g} {p + q:g} {-H + c:g} {p + q:g} {-H:g}H{W - 14:g}"
            f"Q{W:g} {-H:g} {W:g} {-H + 14:g}V{H - 14:g}"
        )
        out += (
            f"Q{W:g} {H:g} {W - 14:g} {H:g}H{p + q:g}C{p + q:g} {H - c:g} {p + c:g} {H - q:g} {p:g} {H - q:g}"
            f"C{p - c:g} {H - q:g} {p - q:g} {H - c:g} {p - q:g} {H:g}H{-W + 14:g}Q{-W:g} {H:g} {-W:g} {H - 14:g}"
            f"V{22:g}C{-W + 12:g} {22:g} {-W + 22:g} {12:g} {-W + 22:g} {0:g}"
            f"C{-W + 22:g} {-12:g} {-W + 12:g} {-22:g} {-W:g} {-22:g}V{-H + 14:g}"
            f"Q{-W:g} {-H:g} {-W + 14:g} {-H:g}Z"
        )
        self.spot(out, 14, 12, 0.5)
        with self.at(2, 8):
            self.path(out, k)
        self.path(
            out,
            (
                self.prism(1, 0.7)
                if grade == "r"
                else self.linear([(0, l), (0.3, m), (0.7, mix(m, d, 0.6)), (1, d)], 0, 0, 0.8, 1)
            ),
        )
        with self.cut(out):
            for x, w, a in ((-170, 26, 0.2), (-120, 8, 0.26), (-30, 60, 0.13), (52, 12, 0.2), (120, 34, 0.15)):
                self.path(poly((x + 46, -90), (x + 46 + w, -90), (x + w, 90), (x, 90)), WHITE, a)
            self.path(box(p, -H, W, 2 * H), k, 0.24)
            self.path(out, stroke=self.linear([(0, WHITE, 0.95), (0.4, WHITE, 0.3), (1, WHITE, 0.12)]), width=5)
        self.path(
            box(-W + 32, -H + 13, W + p - 56, 2 * H - 26, 12),
            self.linear([(0, mix(k, "#14122B", 0.25)), (1, mix(k, INK, 0.5))]),
        )
        self.path(box(-W + 32, -H + 13, W + p - 56, 2 * H - 26, 12), stroke=l, width=2.4, opacity=0.9)
        self.path(
            f"M{p:g} {-H + q + 9:g}V{H - q - 5:g}", stroke=WHITE, width=4, opacity=0.9, more='stroke-dasharray="0 11"'
        )
        if sign:
            with self.at((-W + 32 + p - 24) / 2, 0):
                sign()
        if grade:
            self.shield(p + 42, 0, grade, 1.62)
        elif not plain:
            self.bird(p + 42, 0, 0.72, k, True)

    def gem(self, R, n, tones, tall=1.2, lean=-0.4):
        """Cut stone: a table in the middle, two rows of facets lit from the upper left."""
        l, m, d, k = tones
        P = lambda i, q: (R * q * math.sin(i * 2 * math.pi / n), -R * q * tall * math.cos(i * 2 * math.pi / n))
        T = lambda a, b, c: self.path(poly(a, b, c), f(a, b, c))

        def f(*p):
            x, y = sum(q[0] for q in p) / 3 / R, sum(q[1] for q in p) / 3 / R / tall
            t = (x * lean - y * 0.8) * 0.78 + 0.5 + self.random.uniform(-0.09, 0.09)
            return (
                mix(k, d, max(0, t) * 3)
                if t < 0.33
                else (mix(d, m, (t - 0.33) * 3) if t < 0.66 else mix(m, l, min(1, (t - 0.66) * 2.6)))
            )

        self.path(poly(*(P(i, 1.03) for i in range(n))), k, stroke=k, width=R * 0.05)
        for i in range(n):
            T(P(i, 1), P(i + 1, 1), P(i + 0.5, 0.62))
            T(P(i + 0.5, 0.62), P(i + 1.5, 0.62), P(i + 1, 1))
        self.path(
            poly(*(P(i + 0.5, 0.62) for i in range(n))),
            self.linear([(0, l), (0.5, m), (1, mix(m, d, 0.5))], 0.2, 0, 0.8, 1),
        )
        self.path(poly(P(0.5, 0.62), P(n - 0.5, 0.62), P(n - 1.5, 0.62), P(0, 0.1)), WHITE, 0.34)
        self.path(
            "M" + "L".join(f"{xy(P(i, 0.99))}" for i in (-1.6, -0.98, 0)), stroke=WHITE, width=R * 0.045, opacity=0.85
        )

    STONE = dict(
        spark=("green", 6, 46, 1.3),
        glow=("cyan", 8, 62, 1.16),
        flare=("pink", 10, 80, 1.1),
        any=("violet", 8, 104, 1.12),
    )

    def matter(self, kind, shadow=1):
        """Material card, 270 x 360 round the origin: a dark card with a bright stone."""
        t, n, R, tall = self.STONE[kind]
        l, m, d, k = TONE[t]
        rim = "gold" if kind == "flare" else t
        out = box(-135, -180, 270, 360, 12)
        if shadow:
            self.spot(out, 12, 14, 0.5)
        self.path(out, self.v("#2E2A62", "#191638", "#0E0C24"))
        with self.cut(out):
            self.bird(0, 60, 4.4, "none", line=m, width=2, opacity=0.22)
            for x, w, a in ((-190, 60, 0.05), (-60, 24, 0.06), (30, 90, 0.045), (170, 20, 0.06)):
                self.path(poly((x + 90, -180), (x + 90 + w, -180), (x + w, 180), (x, 180)), WHITE, a)
            self.hand_shade(0, -6, R * 2.9, m, 0.85)
            self.hand_shade(0, -6, R * 1.7, l, 0.5)
            self.ground(0, 122, R * 1.1, 12, 0.8)
            self.path(f"M{-R * 0.9:g} 120L0 104L{R * 0.9:g} 120L0 138Z", mix(m, INK, 0.55))
            self.path(f"M{-R * 0.9:g} 120L0 138L{R * 0.9:g} 120", stroke=m, width=3)
            for i in range(dict(spark=6, glow=12, flare=20, any=0)[kind]):
                x, y = self.random.uniform(-112, 112), self.random.uniform(-150, 110)
                if abs(x) > R * 0.9 or abs(y) > R * 1.2:
                    self.path(
                        star(x, y, self.random.choice((5, 7, 11)), 1.5, 4),
                        self.random.choice((l, WHITE, "#FFE7A6" if kind == "flare" else l)),
                        0.85,
                    )
        if kind == "flare":
            self.wing(0, 4, 3, "gold", 1, 74, 15)
        with self.at(0, -6):
            self.gem(
                R,
                n,
                dict(
                    flare=("#FFE9F2", "#FF6FAC", "#E0327E", "#7A1030"), any=(WHITE, "#F3EEFF", "#C9B6FF", "#5A3DE0")
                ).get(kind, (l, m, d, k)),
                tall,
            )
        self.glints([(R * 0.5, -R * 1.05, R * 0.42), (-R * 0.8, R * 0.5, R * 0.24)])
        self.path(box(-127, -172, 254, 344, 8), stroke=self.metal(rim), width=5)
        self.path(box(-119, -164, 238, 328, 5), stroke=TONE[rim][0], width=1.2, opacity=0.4)
        for x, y, a in ((-127, -172, 0), (127, -172, 90), (127, 172, 180), (-127, 172, 270)):
            self.path(
                "M0 0L40 0L30 10L10 10L10 30L0 40Z",
                self.metal(rim),
                more=f'transform="translate({int(x)} {int(y)}) rotate({int(a)})"',
            )
        for i in range(dict(spark=1, glow=2, flare=3, any=0)[kind]):
            self.path(star((i - (dict(spark=1, glow=2, flare=3)[kind] - 1) / 2) * 24, 154, 9, 2.4, 4), TONE[rim][0])

    def wing(self, x, y, n, tone, k=1, gap=60, w=13, h=62, rise=15):
        """Feathers left and right, as in the mark: each one higher and shorter than the last."""
        with self.at(x, y, k):
            for e in (-1, 1):
                for i in range(n):
                    a = gap + i * (w + 4)
                    t, b = -h / 2 - i * rise, h / 2 - i * rise * 1.5
                    d = (
                        f"M{e * a:g} {t + 4:g}L{e * (a + w):g} {t - 5:g}L{e * (a + w):g} {b - w * 0.8:g}"
                        f"L{e * a:g} {b + w * 0.25:g}Z"
                    )
                    self.path(d, self.metal(tone), stroke=TONE[tone][3], width=2)
                    self.path(f"M{e * (a + 3.5):g} {t + 8:g}V{b - 8:g}", stroke=WHITE, width=2, opacity=0.6)

    def card(self, who, theme, g, level=4, shadow=1, photo=None):
        """Card face without words, 226 x 318 round the origin."""
        l, m, d, n = kit.GRADES[g]
        w = dict(C=4, B=5, A=6, S=7, R=7.5)[g]
        grp = WHO[who]["group"]
        out = box(-113, -159, 226, 318, 12)
        e = (
            self.linear(
                [(0, "#FF4F9A"), (0.28, "#FFC94A"), (0.5, "#F5F3FF"), (0.72, "#35D0FF"), (1, "#9B7BFF")], 0, 0, 1, 1
            )
            if g == "R"
            else self.linear([(0, l), (0.3, m), (0.62, d), (0.8, m), (1, l if g == "S" else m)], 0, 0, 1, 1)
        )
        if shadow:
            self.spot(box(-116, -162, 232, 324, 14), 8, 12, 0.5)
        with self.cut(out):
            if photo:
                photo()
            else:
                self.person(who, theme, True, 0, -41, 0.5)
            self.path(box(-113, 50, 226, 109), self.linear([(0, n, 0), (0.6, n, 0.8), (1, INK, 0.95)]))
            if g in "SR":
                self.path("M15 -159H69L-73 159H-127Z", WHITE, 0.13)
                self.path("M83 -159H95L-47 159H-59Z", WHITE, 0.14)
            self.path("M-113 102L113 92V95L-113 105Z", l)
        self.path(box(-114, -160, 228, 320, 13), stroke=e, width=w)
        self.path(box(-109, -155, 218, 310, 10), stroke=INK, width=1.4, opacity=0.5)
        with self.at(-113, -159):
            self.add(kit.feathers(g, 1))
        if g in "SR":
            self.path("M-54 161L-36 154H36L54 161L0 170Z", e, stroke=INK, width=1.6)
            self.path("M0 152L6 158L0 164L-6 158Z", l, stroke=INK, width=1.2)
        self.shield(-98, -141, g)
        self.ellipse(-84, 124, 18, fill=INK, opacity=0.85)
        self.ellipse(-84, 124, 18, fill="none", more=f'stroke="{m}" stroke-width="2"')
        self.emblem(grp, -84, 124, 23, l)
        for i in range(5):
            self.path(
                star(-46 + i * 21, 126, 9 if i < level else 6.5, 4.6 if i < level else 3.3),
                l if i < level else WHITE,
                1 if i < level else 0.25,
            )

    # ---- single things
    def trophy(self, tier):
        """Cup of a league, 0, 0 = middle of the foot, about 230 high."""
        tone, n = dict(
            bronze=("bronze", 1), silver=("silver", 2), gold=("gold", 3), platinum=("platinum", 4), master=("pink", 5)
        )[tier]
        l, m, d, k = TONE[tone]
        M = self.metal(tone)
        G = self.metal("gold") if tier == "master" else M
        self.ground(0, 4, 120, 16, 0.8)
        self.path("M-58 -112C-92 -112 -98 -150 -66 -160M58 -112C92 -112 98 -150 66 -160", stroke=k, width=15)
        self.path("M-58 -112C-92 -112 -98 -150 -66 -160M58 -112C92 -112 98 -150 66 -160", stroke=M, width=9)
        self.wing(0, -146, n, "gold" if tier == "master" else tone, 1, 84, 13, 70, 13)
        self.path("M-52 0L-46 -30H46L52 0Z", self.v("#4A4488", "#1C1940"), stroke=INK, width=2)
        self.path("M-46 -30H46L44 -38H-44Z", M)
        self.path("M-27 -22H27L29 -7H-29Z", G)
        for i in range(min(n, 5)):
            self.path(star((i - (min(n, 5) - 1) / 2) * 10, -14, 5, 2.5), k)
        self.path("M-10 -84C-8 -58 -12 -48 -30 -38H30C12 -48 8 -58 10 -84Z", M, stroke=k, width=2)
        self.path("M-17 -70Q0 -62 17 -70L17 -62Q0 -54 -17 -62Z", G)
        cup = "M-66 -196C-66 -124 -44 -84 0 -78C44 -84 66 -124 66 -196Z"
        self.path(cup, M, stroke=k, width=2.4)
        with self.cut(cup):
            self.path("M-66 -196C-66 -130 -44 -90 -10 -82C-38 -100 -46 -140 -46 -196Z", WHITE, 0.45)
            self.path("M66 -196C66 -130 44 -90 10 -82C34 -100 42 -140 42 -196Z", k, 0.38)
            self.path("M-80 -122Q0 -96 80 -122V-70H-80Z", k, 0.18)
            if tier in ("platinum", "master"):
                for i in range(9):
                    x = -72 + i * 18
                    self.path(poly((x, -80), (x + 9, -112), (x + 18, -80)), WHITE, 0.28)
                    self.path(poly((x + 9, -112), (x + 18, -80), (x + 27, -112)), k, 0.2)
        self.ellipse(0, -196, 66, 12, fill=k)
        self.ellipse(
            0,
            -196,
            66,
            12,
            fill="none",
            more=f'stroke="{G if tier != "master" else self.prism(1, 0)}" stroke-width="6"',
        )
        self.ellipse(0, -193, 50, 6, fill=m, opacity=0.5)
        self.bird(0, -146, 1.12, k)
        self.bird(0, -148, 1.12, self.v(WHITE, l, l))
        if tier == "master":
            with self.at(0, -216):
                self.crown(1)

    def crown(self, k=1):
        with self.at(0, 0, k):
            d = "M-44 -30L-22 -6L0 -44L22 -6L44 -30L36 22H-36Z"
            self.spot(d, 4, 6, 0.35)
            self.path(d, self.metal("gold"), stroke="#8A4A12", width=2.4)
            self.path("M-36 10H36L35 22H-35Z", self.v("#FFE7A6", "#E8862A"))
            for x, y, r, c in ((-44, -32, 6, "pink"), (0, -47, 7, "cyan"), (44, -32, 6, "pink")):
                self.ellipse(
                    x, y, r, fill=self.radial([(0, TONE[c][0]), (0.6, TONE[c][1]), (1, TONE[c][2])], 0.35, 0.3, 0.8)
                )
            for x, c in ((-20, "cyan"), (0, "pink"), (20, "cyan")):
                self.path(poly((x, 9), (x + 6, 16), (x, 23), (x - 6, 16)), TONE[c][1], stroke=WHITE, width=1)
            self.path("M-34 -10L-24 2", stroke=WHITE, width=3, opacity=0.8)

    def slab(self, x, y, r=58, n=1, h=15):
        """n violet points lying on each other; y = underside."""
        P = lambda i, q=1: (
            x + r * q * math.cos(i * math.pi / 3 + 0.26),
            r * q * 0.44 * math.sin(i * math.pi / 3 + 0.26),
        )
        for j in range(n):
            dx = self.random.uniform(-4, 4)
            yy = y - j * (h + 1.5)
            low = [(P(i)[0] + dx, P(i)[1] + yy) for i in range(4)]
            up = [(a, b - h) for a, b in low]
            for i in range(3):
                self.path(
                    poly(low[i], low[i + 1], up[i + 1], up[i]),
                    ("#4A22B8", "#7A45EE", "#A67BFF")[i],
                    stroke="#2E0F7A",
                    width=1.2,
                )
            self.path(
                poly(*((P(i)[0] + dx, P(i)[1] + yy - h) for i in range(6))),
                self.linear([(0, "#E2CBFF"), (0.5, "#A06BFF"), (1, "#6B37E0")], 0, 0, 1, 1),
                stroke="#2E0F7A",
                width=1.2,
            )
            self.path(
                poly(*((P(i, 0.78)[0] + dx, P(i, 0.78)[1] + yy - h) for i in range(6))),
                stroke="#F0E2FF",
                width=1.6,
                opacity=0.7,
            )
        with self.at(x, y - n * (h + 1.5) + 1, 0.44, 0, 1, 1):
            self.icon("note", 0, 0, r * 1.0, WHITE)

    def pass_(self, tone="gold", sign="star", ribbon=True, w=128, h=176, dark=0):
        """Slanted pass: a card leaning 14 degrees, on a ribbon; dark = plum with a gold frame."""
        l, m, d, k = TONE[tone]
        q = h * 0.125
        d1 = f"M{-w / 2 + q:g} {-h / 2:g}L{w / 2 + q:g} {-h / 2:g}L{w / 2 - q:g} {h / 2:g}L{-w / 2 - q:g} {h / 2:g}Z"
        if ribbon:
            self.path(
                f"M{q - 8:g} {-h / 2 + 14:g}L{q - 44:g} {-h / 2 - 86:g}L{q - 20:g} {-h / 2 - 86:g}"
                f"L{q + 10:g} {-h / 2 + 10:g}Z",
                self.v(TONE["pink"][2], TONE["pink"][1]),
            )
            self.path(
                f"M{q - 10:g} {-h / 2 + 10:g}L{q + 22:g} {-h / 2 - 86:g}L{q + 46:g} {-h / 2 - 86:g}"
                f"L{q + 8:g} {-h / 2 + 14:g}Z",
                self.v(TONE["pink"][1], TONE["pink"][2]),
            )
        self.spot(d1, 10, 10, 0.5)
        self.path(
            d1,
            self.linear(
                (
                    [(0, "#6A2A7E"), (0.5, "#3A1458"), (1, "#1E0A36")]
                    if dark
                    else [(0, l), (0.35, m), (0.75, d), (1, mix(d, k, 0.3))]
                ),
                0,
                0,
                0.8,
                1,
            ),
            stroke=self.metal(tone),
            width=11 if dark else 7,
        )
        with self.cut(d1):
            for x, a, b in ((-80, 30, 0.2), (-30, 10, 0.24), (30, 46, 0.14)):
                self.path(
                    poly((x + q * 2, -h / 2), (x + q * 2 + a, -h / 2), (x + a - q * 2, h / 2), (x - q * 2, h / 2)),
                    WHITE,
                    b,
                )
            self.path(box(-w, h * 0.24, 2 * w, h), k, 0.55)
            self.path(f"M{-w:g} {h * 0.24:g}H{w:g}", stroke=l, width=2.4)
        self.path(d1, stroke=WHITE, width=2, opacity=0.6)
        self.path(f"M{q - 13:g} {-h / 2 + 15:g}H{q + 13:g}", stroke=INK, width=8, opacity=0.75)
        r = w * 0.33
        self.ellipse(2, -h * 0.1, r, fill=self.radial([(0, mix(d, k, 0.4)), (1, k)]))
        self.ellipse(2, -h * 0.1, r, fill="none", more=f'stroke="{l}" stroke-width="3.500"')
        if sign == "star":
            self.path(star(2, -h * 0.1, r * 0.76, r * 0.38), self.v(WHITE, l, m))
        elif sign == "mark":
            self.bird(2, -h * 0.1, r / 64, self.v(WHITE, l, m))
        else:
            self.icon(sign, 2, -h * 0.1, r * 1.2, l)
        for i in range(3):
            self.path(star(-q * 0.74 - 24 + i * 24, h * 0.37, 8, 3.8), l)

    def lantern(self, r=70, inside=None):
        self.hand_shade(0, 0, r * 2, "#FFB04A", 0.7)
        self.path(f"M0 {-r * 1.75:g}V{-r:g}", stroke="#FFC94A", width=2.4)
        d = (
            f"M{-r * 0.45:g} {-r:g}H{r * 0.45:g}"
            f"C{r * 1.12:g} {-r * 0.6:g} {r * 1.12:g} {r * 0.6:g} {r * 0.45:g} {r:g}H{-r * 0.45:g}"
            f"C{-r * 1.12:g} {r * 0.6:g} {-r * 1.12:g} {-r * 0.6:g} {-r * 0.45:g} {-r:g}Z"
        )
        self.path(
            d,
            self.linear(
                [(0, "#F0602E"), (0.25, "#FF9A4A"), (0.5, "#FFE9B0"), (0.75, "#FF9A4A"), (1, "#E8502A")], 0, 0, 1, 0
            ),
            stroke="#8A2A1E",
            width=2,
        )
        for q in (0.25, 0.62):
            self.path(
                f"M{-r * 0.45 * q:g} {-r:g}"
                f"C{-r * 1.12 * q:g} {-r * 0.6:g} {-r * 1.12 * q:g} {r * 0.6:g} {-r * 0.45 * q:g} {r:g}"
                f"M{r * 0.45 * q:g} {-r:g}"
                f"C{r * 1.12 * q:g} {-r * 0.6:g} {r * 1.12 * q:g} {r * 0.6:g} {r * 0.45 * q:g} {r:g}",
                stroke="#B8401E",
                width=2,
                opacity=0.45,
            )
        for y in (-0.5, 0, 0.5):
            self.path(
                f"M{-r * 0.9:g} {y * r:g}Q0 {y * r + r * 0.16:g} {r * 0.9:g} {y * r:g}",
                stroke="#B8401E",
                width=1.6,
                opacity=0.28,
            )
        if inside:
            self.hand_shade(0, 0, r * 0.8, WHITE, 0.95)
            inside()
        for y in (-r * 1.1, r * 0.94):
            self.path(box(-r * 0.5, y, r, r * 0.16, 3), self.v("#6A2A34", "#32101E"))
        self.path(f"M0 {r * 1.1:g}V{r * 1.42:g}", stroke="#FFC94A", width=5)
        self.path(
            f"M-6 {r * 1.4:g}V{r * 1.7:g}M0 {r * 1.4:g}V{r * 1.78:g}M6 {r * 1.4:g}V{r * 1.7:g}",
            stroke="#FF7A4A",
            width=3,
        )

    def gift(self, opened=False, tone="pink"):
        """Present, 180 wide; 0, 0 = middle of the underside."""
        l, m, d, k = TONE[tone]
        g = self.metal("gold")
        self.ground(0, 2, 130, 18, 0.7)
        if opened:
            self.hand_shade(0, -120, 150, "#FFE7A6", 0.9)
            self.path("M-86 -112L-50 -132H50L86 -112Z", mix(k, d, 0.4))
            self.hand_shade(0, -120, 84, "#FFF3C8", 0.95, 17, 1)
        self.path("M-84 -112H84L78 0H-78Z", self.linear([(0, l), (0.25, m), (1, d)], 0, 0, 1, 0.8))
        self.path("M34 -112H84L78 0H40Z", k, 0.22)
        for x, a in ((-70, 0.16), (-40, 0.1), (52, 0.12)):
            self.path(poly((x + 16, -112), (x + 34, -112), (x + 18, 0), (x, 0)), WHITE, a)
        self.path("M-17 -112H17V0H-17Z", g)
        self.path("M-84 -112H84L83 -98H-83Z", k, 0.35)

        def bow():
            for e in (-1, 1):
                self.path(
                    f"M0 0C{e * 16:g} -46 {e * 62:g} -66 {e * 76:g} -44C{e * 84:g} -22 {e * 44:g} -2 0 0Z",
                    g,
                    stroke="#9A5A14",
                    width=2,
                )
                self.path(
                    f"M{e * 12:g} -8C{e * 28:g} -28 {e * 50:g} -38 {e * 58:g} -32"
                    f"C{e * 56:g} -20 {e * 34:g} -10 {e * 12:g} -8Z",
                    "#8A4A12",
                    0.5,
                )
                self.path(
                    f"M0 0L{e * 22:g} 36L{e * 26:g} 27L{e * 38:g} 30L{e * 14:g} 2Z", g, stroke="#9A5A14", width=1.5
                )
            self.path(box(-13, -14, 26, 24, 7), g, stroke="#9A5A14", width=2)
            self.path("M-6 -8H4", stroke=WHITE, width=3, opacity=0.8)

        def lid():
            self.path(
                "M-94 -34H94L90 0H-90Z", self.linear([(0, l), (0.3, m), (1, d)], 0, 0, 1, 0.4), stroke=k, width=1.5
            )
            self.path("M-92 -31H92", stroke=WHITE, width=2.4, opacity=0.6)
            self.path("M-19 -34H19L18 0H-18Z", g)
            with self.at(0, -36):
                bow()

        if opened:
            with self.at(-124, -70, 0.94, -64):
                lid()
        else:
            with self.at(0, -106):
                lid()

    def studio_mic(self, k=1, tone="silver"):
        """Studio microphone in its ring; 0, 0 = middle of the head, arm to the lower right."""
        with self.at(0, 0, k):
            self.path("M30 86L120 240", stroke=INK, width=17)
            self.path("M30 86L120 240", stroke="#5B56A8", width=11)
            self.path("M26 86L116 240", stroke=WHITE, width=2.4, opacity=0.5)
            self.path("M-62 -6C-62 66 62 66 62 -6", stroke=INK, width=14)
            self.path("M-62 -6C-62 66 62 66 62 -6", stroke=self.v("#B7B3E0", "#5B56A8"), width=9)
            for e in (-1, 1):
                self.path(f"M{e * 42:g} -30L{e * 62:g} -6M{e * 40:g} 24L{e * 61:g} 2", stroke="#FF8CBF", width=3.4)
            b = box(-44, -96, 88, 176, 40)
            self.path(b, self.metal(tone), stroke=INK, width=3)
            with self.cut(b):
                self.path(
                    box(-44, -96, 88, 100), self.linear([(0, "#4A4680"), (0.35, "#9A96D0"), (1, "#1C1940")], 0, 0, 1, 0)
                )
                self.path(
                    "".join(f"M{int(x)} -96V4" for x in range(-42, 46, 7))
                    + "".join(f"M-44 {int(y)}H44" for y in range(-94, 4, 7)),
                    stroke=INK,
                    width=1.8,
                    opacity=0.55,
                )
                self.path("M-34 -96V80H-24V-96Z", WHITE, 0.4)
                self.path("M-50 2H50V14H-50Z", self.metal("gold"))
                self.path("M26 -96V80H46V-96Z", INK, 0.3)
            self.bird(0, 46, 0.46, "#2E3658", True)
            self.path("M-30 -70C-24 -84 -12 -90 0 -90", stroke=WHITE, width=4, opacity=0.8)

    def waves(self, x, y, c1, c2, n=5, r=60, step=30, a0=-58, a1=58, sides=(-1, 1)):
        for i in range(n):
            q = r + i * step
            for e in sides:
                p = [
                    (x + e * q * math.cos(math.radians(a)), y + q * math.sin(math.radians(a)))
                    for a in range(a0, a1 + 1, 8)
                ]
                d = f"M{xy(p[0])}" + smooth(p)
                c = mix(c1, c2, i / max(1, n - 1))
                self.path(d, stroke=c, width=20 - i * 1.5, opacity=0.13)
                self.path(d, stroke=c, width=7 - i * 0.8, opacity=round(0.95 - i * 0.13, 2))

    def jacket(self, tone, kind=0):
        """Costume on a hanger, 170 wide; 0, 0 = hook on the rail."""
        l, m, d, k = TONE[tone]
        self.path("M0 4C-14 -8 10 -22 12 -6C13 6 0 8 0 20L-58 44M0 20L58 44", stroke="#E8E6FA", width=5)
        sl = (
            lambda e: f"M{e * 46:g} 38C{e * 72:g} 46 {e * 80:g} 64 {e * 86:g} 92L{e * 92:g} 168L{e * 62:g} 172"
            f"L{e * 52:g} 84Z"
        )
        for e in (-1, 1):
            self.path(sl(e), self.linear([(0, m), (1, d)]), stroke=k, width=2)
            self.path(f"M{e * 62:g} 152L{e * 90:g} 148", stroke=TONE["gold"][1], width=7)
        b = "M-22 26Q0 40 22 26L54 40L58 186Q0 200 -58 186L-54 40Z"
        self.path(b, self.linear([(0, l), (0.3, m), (1, d)], 0, 0, 1, 0.7), stroke=k, width=2)
        with self.cut(b):
            self.path("M0 30L58 30V200H0Z", k, 0.16)
            self.path("M-24 24L0 104L24 24Z", WHITE, 0.95 if kind else 0.2)
            self.path(
                "M-24 22L-40 58L-22 66L0 108L0 96ZM24 22L40 58L22 66L0 108L0 96Z", k if kind else TONE["gold"][1], 0.9
            )
            if kind:
                self.path("M0 106V196", stroke=k, width=3)
                for y in (122, 146, 170):
                    self.ellipse(11, y, 4.5, fill=TONE["gold"][1])
            else:
                for y in (92, 116, 140, 164):
                    self.path(f"M-34 {y:g}H34", stroke=TONE["gold"][1], width=5)
                    self.ellipse(-34, y, 5, fill=TONE["gold"][0])
                    self.ellipse(34, y, 5, fill=TONE["gold"][0])
            for i in range(9):
                self.path(star(self.random.uniform(-48, 48), self.random.uniform(60, 184), 5, 1.3, 4), WHITE, 0.7)
        for e in (-1, 1):
            self.path(
                f"M{e * 44:g} 36L{e * 74:g} 46L{e * 72:g} 58L{e * 44:g} 46Z", self.metal("gold"), stroke=k, width=1.5
            )

    def mini(self, tone, icon, k=1, rot=-14):
        """Small ticket for 80 px: 74 x 50 with one bold sign."""
        l, m, d, n = TONE[tone]
        out = (
            "M-31 -25H31Q37 -25 37 -19V-8C28 -8 28 8 37 8V19Q37 25 31 25H-31Q-37 25 -37 19V8C-28 8 -28 -8 -37 -8"
            "V-19Q-37 -25 -31 -25Z"
        )
        with self.at(0, 0, k, rot):
            self.spot(out, 3, 3, 0.5)
            self.path(out, n, more='transform="translate(0 3)"')
            self.path(out, self.linear([(0, l), (0.4, m), (1, d)]), stroke=mix(n, d, 0.3), width=1.4)
            self.path("M-31 -22.500H31", stroke=WHITE, width=2, opacity=0.75)
            self.path("M-21 -17V18M21 -17V18", stroke=n, width=2, opacity=0.5, more='stroke-dasharray="0 5"')
            self.icon(icon, 0, 0, 35, n, -rot * 0.5)

    def plus(self, x, y, r=13, tone="green"):
        self.ellipse(x, y, r + 3, fill=NIGHT)
        self.ellipse(x, y, r, fill=self.v(*TONE[tone][:3]))
        self.path(
            f"M{x - r * 0.5:g} {y:g}H{x + r * 0.5:g}M{x:g} {y - r * 0.5:g}V{y + r * 0.5:g}",
            stroke="#07301F" if tone == "green" else "#3A2400",
            width=r * 0.3,
        )

    # ---- places
    def beam(self, x, y, tx, ty, w0, w1, c, a=0.6):
        """Soft light cone in three layers."""
        L = math.hypot(tx - x, ty - y)
        nx, ny = -(ty - y) / L, (tx - x) / L
        f = self.linear([(0, c, a), (0.45, c, a * 0.4), (1, c, 0)], x, y, tx, ty, True)
        for q in (1, 0.72, 0.4):
            self.path(
                poly(
                    (x + nx * w0 * q, y + ny * w0 * q),
                    (tx + nx * w1 * q, ty + ny * w1 * q),
                    (tx - nx * w1 * q, ty - ny * w1 * q),
                    (x - nx * w0 * q, y - ny * w0 * q),
                ),
                f,
                0.5,
            )

    def hall(
        self,
        hz,
        c=("#FF4F9A", "#9B7BFF", "#35D0FF"),
        bird=None,
        beams=7,
        dark=0,
        sky=("#0A0820", "#231A5C", "#4A2A8E", "#120E2C"),
        seed=0,
    ):
        """Night stage: wall of light, seven lamps, glossy floor from y = hz on."""
        w, h = self.w, self.h
        a, m, b = c
        k = h / 640
        self.path(box(0, 0, w, h), self.linear([(0, sky[0]), (hz / h * 0.62, sky[1]), (hz / h, sky[2]), (1, sky[3])]))
        self.hand_shade(w * 0.16, hz * 0.8, w * 0.4, a, 0.7, hz * 0.8)
        self.hand_shade(w * 0.84, hz * 0.8, w * 0.4, b, 0.6, hz * 0.8)
        self.hand_shade(w / 2, hz * 0.9, w * 0.42, m, 0.75, hz * 0.8)
        self.dust(int(w / 14), (0, 0, w, hz * 0.7), r=(0.7 * k, 1.9 * k), opacity=(0.2, 0.7))
        if bird:
            x, y, q = bird
            f = self.linear([(0, a), (0.5, "#E6D8FF"), (1, b)], x - 40 * q, 0, x + 40 * q, 0, True)
            for width, opacity in ((9, 0.13), (5, 0.2), (1.4, 0.95)):
                self.path(placed(MARK, x, y - 18 * q, q), "none", opacity, f, width * q * 0.55)
            self.path(placed(MARK, x, y - 18 * q, q), f, 0.16)
        n = beams
        for i in range(n):
            x = w * (0.05 + 0.9 * i / (n - 1)) if n > 1 else w / 2
            j = (i * 5 + seed + 2) % n
            self.beam(
                x,
                0,
                w * (0.08 + 0.84 * j / max(1, n - 1)),
                hz * 1.12,
                8 * k,
                70 * k,
                (b, a, m, WHITE, m, b, a)[i % 7],
                0.5 if i % 7 != 3 else 0.3,
            )
        self.path(
            f"M0 {hz + h * 0.04:g}Q{w / 2:g} {hz - h * 0.03:g} {w:g} {hz + h * 0.04:g}V{h:g}H0Z",
            self.linear([(0, "#6B45C8"), (0.2, "#33246F"), (1, "#0D0A20")]),
        )
        for i in range(-9, 10):
            self.path(
                f"M{w / 2 + i * w * 0.04:g} {hz + h * 0.012:g}L{w / 2 + i * w * 0.16:g} {h:g}",
                stroke="#B79BFF",
                width=1.3 * k,
                opacity=0.13,
            )
        e = self.linear([(0, a, 0), (0.25, a), (0.5, WHITE), (0.75, b), (1, b, 0)], 0, 0, w, 0, True)
        for width, opacity in ((14, 0.2), (7, 0.35), (2.4, 1)):
            self.path(
                f"M0 {hz + h * 0.04:g}Q{w / 2:g} {hz - h * 0.03:g} {w:g} {hz + h * 0.04:g}",
                stroke=e,
                width=width * k,
                opacity=opacity,
            )
        self.hand_shade(w * 0.2, hz + h * 0.12, w * 0.2, a, 0.4, h * 0.06)
        self.hand_shade(w * 0.8, hz + h * 0.12, w * 0.2, b, 0.4, h * 0.06)
        self.hand_shade(w / 2, hz + h * 0.11, w * 0.26, "#E0CCFF", 0.45, h * 0.07)
        if beams:
            self.path(f"M0 {5 * k:g}H{w:g}M0 {18 * k:g}H{w:g}", stroke="#07061A", width=4.4 * k)
            self.path(
                f"M0 {5 * k:g}"
                + "".join(f"L{i * 14 * k:g} {(18 if i % 2 else 5) * k:g}" for i in range(int(w / 14 / k) + 2)),
                stroke="#07061A",
                width=2 * k,
            )
            for i in range(n):
                x = w * (0.05 + 0.9 * i / max(1, n - 1))
                q = (b, a, m, WHITE, m, b, a)[i % 7]
                self.hand_shade(x, 26 * k, 26 * k, q, 0.9)
                self.path(box(x - 10 * k, 14 * k, 20 * k, 13 * k, 3 * k), "#07061A")
                self.ellipse(x, 28 * k, 8 * k, 3 * k, fill=mix(q, WHITE, 0.5))

    def crowd(self, top, k=1, rows=2, sticks=0.5, c=("#241858", "#0B0819")):
        """Backs of the public with light sticks."""
        for r in range(rows):
            x = -20 * k
            body = ""
            rim = ""
            S = []
            q0 = (13 + r * 5) * k
            col = c[r] if rows == 2 else c[1]
            while x < self.w + 40 * k:
                q = q0 * self.random.uniform(0.92, 1.12)
                y = top + r * 34 * k + self.random.uniform(-7, 8) * k
                body += (
                    oval(x, y, q * 0.92, q * 1.08) + f"M{x - q * 0.5:g} {y + q * 0.8:g}"
                    f"C{x - q * 0.6:g} {y + q * 1.6:g} {x - q * 1.9:g} {y + q * 1.5:g} {x - q * 2:g} {self.h + 6:g}"
                    f"H{x + q * 2:g}"
                    f"C{x + q * 1.9:g} {y + q * 1.5:g} {x + q * 0.6:g} {y + q * 1.6:g} {x + q * 0.5:g} {y + q * 0.8:g}Z"
                )
                rim += (
                    f"M{x - q * 0.9:.1f} {y - q * 0.3:.1f}"
                    f"C{x - q * 0.7:.1f} {y - q * 1.3:.1f} {x + q * 0.7:.1f} {y - q * 1.3:.1f} {x + q * 0.9:.1f} {y - q * 0.3:.1f}"
                )
                if self.random.random() < sticks:
                    e = self.random.choice((-1, 1))
                    S.append(
                        (
                            x + e * (q + 10 * k),
                            y - (16 + self.random.uniform(0, 26)) * k,
                            self.random.uniform(-18, 18),
                            x + e * q * 1.5,
                            y + q * 2.4,
                        )
                    )
                x += q * 2.3 + self.random.uniform(0, 16) * k
            for x, y, a, bx, by in S:
                t = self.random.choice(("#FF8CBF", "#9BEBFF", "#BFAEFF", "#FFE7A6"))
                with self.at(x, y, k, a):
                    self.hand_shade(0, -8, 24, t, 0.6, 38)
                    self.path("M0 -18V6", stroke=t, width=8)
                    self.path("M0 -18V6", stroke=WHITE, width=4)
                self.path(f"M{bx:.1f} {by:.1f}L{x:.1f} {y + 12 * k:.1f}", stroke=col, width=(7 + r * 3) * k)
            self.path(body, col)
            self.path(rim, stroke=("#9B7BFF", "#5A3DE0")[r], width=1.6 * k, opacity=0.7)


# ---------------------------------------------------------------- the list of pictures
LIST, ROWS = {}, []


def sharp(name, w, h):
    """The pixels of a picture: windows are larger than the design. Small signs cost little, and packs and goods are held up to the eye."""
    k = (
        2
        if w <= 100 or name.startswith("pack/")
        else (1.75 if name.startswith("store/back") else 1.5 if name.startswith(("store/", "exit", "account")) else 1)
    )
    return round(w * k), round(h * k)


def pic(name, w, h, rw=None, rh=None, crop="", mask=""):
    """Marks the function that draws NAME; the names of recipes may differ from it (`also`)."""

    def put(f):
        LIST[name] = (w, h, f)
        ROWS.append((name, *sharp(name, rw or w, rh or h), f"drawings/{name}.svg", crop, mask))
        return f

    return put


def also(name, w, h, source, crop="", mask=""):
    ROWS.append((name, *sharp(name, w, h), f"drawings/{source}.svg", crop, mask))


# ---------------------------------------------------------------- store: grounds of the cells
def back(s, a, b, c, h):
    w = s.w
    s.path(box(0, 0, w, h), s.linear([(0, mix(a, WHITE, 0.12)), (0.45, mix(a, b, 0.35)), (1, c)], 0, 0, 0.45, 1))
    s.hand_shade(w * 0.5, h * 0.42, w * 0.5, mix(a, WHITE, 0.55), 0.55, h * 0.62)
    s.bird(w * 0.82, h * 0.62, h / 82, "none", line=WHITE, width=2.2, opacity=0.12)
    k = h * 0.25
    for x, q, o in ((w * 0.20, w * 0.07, 0.13), (w * 0.32, w * 0.15, 0.10), (w * 0.86, w * 0.025, 0.12)):
        s.path(
            poly((x + k, 0), (x + k + q, 0), (x + q, h), (x, h)), s.linear([(0, WHITE, o * 2.2), (1, WHITE, o * 0.5)])
        )
    s.path(box(0, 0, w, h), s.linear([(0, INK, 0), (0.62, INK, 0), (1, INK, 0.42)]))
    s.path(f"M0 1H{w:g}", stroke=WHITE, width=2, opacity=0.35)


for _n, _c in dict(
    pink=("#FF6FB0", "#A23BD0", "#3A1A8E"),
    gold=("#FFC94A", "#F0702E", "#8E1E3A"),
    green=("#4BE39B", "#149A8A", "#0A3A56"),
    violet=("#9B7BFF", "#4A34B8", "#14143E"),
    cyan=("#4FD6FF", "#3A7AE8", "#4A28A8"),
    ruby=("#FF5D7D", "#B01E4A", "#3A0E3A"),
).items():
    pic("store/back-" + _n, 400, 376)(lambda s, c=_c: back(s, *c, 376))
    if _n != "ruby":
        pic(f"store/back-{_n}-small", 400, 140)(lambda s, c=_c: back(s, *c, 140))


# ---------------------------------------------------------------- store: products, clear ground
@pic("store/pack-premium", 400, 376)
def _(s):
    s.hand_shade(200, 190, 205, "#FFC94A", 0.75, 186)
    s.packs("premium", [(200, 186, 1.13, -5)])
    s.glints([(318, 66, 30), (84, 300, 20), (300, 316, 14)])


@pic("store/pack-normal", 400, 376)
def _(s):
    s.hand_shade(200, 190, 205, "#BFAEFF", 0.75, 186)
    s.packs("normal", [(200, 186, 1.13, 5)])
    s.glints([(84, 76, 26), (322, 296, 18)])


FIVE = [(76, 75, 0.37, -9), (324, 75, 0.37, 9), (137, 70, 0.39, -4), (263, 70, 0.39, 4), (200, 68, 0.42, 0)]
TWICE_FIVE = [
    (66, 142, 0.5, -12),
    (334, 142, 0.5, 12),
    (132, 126, 0.53, -6),
    (268, 126, 0.53, 6),
    (200, 118, 0.56, 0),
    (64, 268, 0.52, -9),
    (336, 268, 0.52, 9),
    (131, 262, 0.56, -4),
    (269, 262, 0.56, 4),
    (200, 258, 0.62, 0),
]


def carton(s, kind):
    """Thirty packs, as a shop gets them: three rows of ten in an open box."""
    l, m, d, k = TONE[PACK[kind][0]]
    edge = PACK[kind][1]
    lid = "M62 70Q62 34 98 34H302Q338 34 338 70V230H62Z"
    front = "M34 214H366L348 344Q347 352 338 352H62Q53 352 52 344Z"
    s.ground(200, 352, 196, 20, 0.7)
    s.spot(front, 8, 14, 0.45)
    s.path(lid, s.v(mix(m, d, 0.5), k), stroke=s.metal(edge), width=7)
    s.bird(200, 74, 0.62, TONE[edge][0])
    s.path(box(66, 150, 268, 80), mix(k, INK, 0.5))
    for y, size, x in ((150, 0.32, 110), (180, 0.34, 115), (212, 0.36, 120)):
        s.packs(
            kind,
            sorted(
                ((200 + (i / 4.5 - 1) * x, y, size, (i - 4.5) * 0.7) for i in range(10)), key=lambda p: -abs(p[0] - 201)
            ),
            0,
        )
    s.path(front, s.linear([(0, mix(m, l, 0.25)), (0.5, m), (1, mix(d, k, 0.3))], 0, 0, 0.3, 1))
    with s.cut(front):
        for x, q, a in ((40, 40, 0.16), (112, 12, 0.2), (250, 56, 0.12), (330, 12, 0.18)):
            s.path(f"M{x + 40:g} 214h{q:g}L{x + q:g} 352h{-q:g}Z", WHITE, a)
    s.path(front, stroke=s.metal(edge), width=7)
    s.path("M40 219H360", stroke=WHITE, width=2, opacity=0.7)
    s.ellipse(200, 284, 56, fill=s.metal(edge))
    s.ellipse(200, 284, 50, fill=s.dark_skin(PACK[kind][0]))
    s.bird(200, 284, 0.86, s.v(WHITE, *TONE[edge][:2]))


for _k, _c in (("premium", "#FFC94A"), ("normal", "#BFAEFF")):
    pic(f"store/pack-{_k}-5", 400, 140)(
        lambda s, k=_k, c=_c: (
            s.hand_shade(200, 70, 190, c, 0.8, 70),
            s.packs(k, FIVE),
            s.glints([(244, 22, 12), (30, 112, 10)]),
        )
    )
    pic(f"store/pack-{_k}-10", 400, 376)(
        lambda s, k=_k, c=_c: (
            s.hand_shade(200, 190, 205, c, 0.95, 187, 1),
            s.packs(k, TWICE_FIVE),
            s.glints([(246, 50, 20), (370, 84, 16), (26, 344, 14)]),
        )
    )
    pic(f"store/pack-{_k}-30", 400, 376)(
        lambda s, k=_k, c=_c: (
            s.hand_shade(200, 190, 205, c, 0.95, 187, 1),
            carton(s, k),
            s.glints([(330, 60, 24), (60, 236, 16), (338, 330, 14)]),
        )
    )


def stones(s, k, x, y, dx, rot, kinds=("spark", "glow", "flare")):
    for i, n in ((0, kinds[0]), (2, kinds[2]), (1, kinds[1])):
        with s.at(x + (i - 1) * dx, y + abs(i - 1) * dx * 0.12, k * (1.06 if i == 1 else 1), (i - 1) * rot):
            s.matter(n)


@pic("store/materials", 400, 376)
def _(s):
    s.hand_shade(200, 190, 205, "#BFF6FF", 0.6, 187)
    stones(s, 0.66, 200, 182, 82, 11)
    s.glints([(200, 40, 16), (344, 84, 22)])


@pic("store/sparks", 400, 376)
def _(s):
    s.hand_shade(200, 190, 205, "#D2FFE8", 0.6, 187)
    stones(s, 0.7, 200, 184, 84, 11, ("spark",) * 3)
    s.glints([(200, 40, 16), (344, 84, 22)])


@pic("store/materials-small", 400, 140)
def _(s):
    s.hand_shade(200, 70, 190, "#BFF6FF", 0.6, 70)
    stones(s, 0.325, 200, 67, 92, 5)


def heap(s, kind, pts):
    for x, y, q, a in pts:
        s.ground(x, y + q * 0.46, q * 0.5, q * 0.1, 0.35)
        s.cur(kind, x, y, q, a)


@pic("store/headphones", 400, 376)
def _(s):
    s.hand_shade(200, 190, 205, "#A5F7CE", 0.9, 187, 1)
    heap(
        s,
        "headphone",
        [
            (112, 150, 128, -24),
            (290, 146, 128, 22),
            (200, 104, 140, 3),
            (84, 262, 138, -14),
            (318, 262, 138, 16),
            (200, 238, 176, -3),
        ],
    )
    s.glints([(268, 172, 24), (58, 198, 14), (352, 198, 18), (196, 44, 14)])


@pic("store/headphones-small", 400, 140)
def _(s):
    s.hand_shade(200, 74, 190, "#A5F7CE", 0.75, 66)
    heap(s, "headphone", [(108, 74, 92, -8), (292, 74, 92, 8), (200, 70, 118, 0)])
    s.glints([(246, 30, 13)])


@pic("store/headphones-few", 400, 140)
def _(s):
    s.hand_shade(200, 74, 190, "#A5F7CE", 0.75, 66)
    heap(s, "headphone", [(200, 70, 118, 0)])
    s.glints([(246, 30, 13)])


@pic("store/points", 400, 376)
def _(s):
    s.hand_shade(200, 190, 205, "#D9B8FF", 0.85, 187, 1)
    s.ground(200, 318, 190, 30, 0.7)
    s.slab(290, 270, 62, 5, 17)
    s.slab(112, 276, 62, 3, 17)
    s.slab(204, 300, 72, 11, 18)
    s.cur("rp", 318, 292, 96, 12)
    s.cur("rp", 92, 306, 78, -16)
    for x, y, q, a in ((96, 92, 58, -14), (306, 78, 50, 12), (338, 150, 32, 20), (60, 168, 30, -10)):
        s.icon("note", x, y, q, "#E9D6FF", a)
    s.glints([(246, 70, 22), (150, 110, 13)])


@pic("store/points-small", 400, 140)
def _(s):
    s.hand_shade(200, 70, 190, "#D9B8FF", 0.7, 68)
    for x, q, a in ((110, 88, -10), (290, 88, 10), (200, 114, 0)):
        s.cur("rp", x, 72, q, a)
    s.glints([(248, 26, 13)])


def diamonds(s, pts):
    for x, y, q, a in pts:
        s.cur("diamond", x, y, q, a)


@pic("store/diamonds-missions", 400, 376)
def _(s):
    s.hand_shade(200, 186, 205, "#9BEBFF", 0.8, 186)
    with s.at(190, 190, 1, -5):
        b = box(-106, -146, 212, 296, 18)
        s.spot(b, 12, 14, 0.5)
        s.path(b, s.linear([(0, "#6B5AD8"), (1, "#2B2170")], 0, 0, 0.6, 1), stroke="#1A1450", width=3)
        s.path(box(-90, -118, 180, 254, 8), s.v("#FFFFFF", "#E4DEFA"))
        s.path(
            "M-42 -132V-146Q-42 -156 -32 -156H-18C-14 -176 14 -176 18 -156H32Q42 -156 42 -146V-132Z",
            s.metal("gold"),
            stroke="#8A4A12",
            width=2,
        )
        s.ellipse(0, -156, 7, fill="#6A3210")
        for i, w in enumerate((96, 74, 88, 60)):
            y = -88 + i * 54
            done = i < 3
            s.path(box(-76, y, 34, 34, 8), s.v(*TONE["green"][:3]) if done else "#D2CBEE")
            if done:
                s.path(f"M-69 {y + 18:g}L-61 {y + 26:g}L-48 {y + 9:g}", stroke=WHITE, width=6)
            s.path(f"M-28 {y + 10:g}h{w:g}", stroke="#8E84C6", width=8)
            s.path(f"M-28 {y + 26:g}h{w * 0.6:g}", stroke="#C6BEE8", width=7)
    diamonds(s, [(318, 232, 84, 10), (262, 300, 120, -6), (346, 312, 84, 8)])
    s.glints([(304, 252, 20), (84, 56, 16)])


@pic("store/diamonds-attendance", 400, 140)
def _(s):
    s.hand_shade(200, 70, 190, "#9BEBFF", 0.75, 68)
    with s.at(186, 74, 1, -6):
        b = box(-62, -52, 124, 108, 12)
        s.spot(b, 6, 7, 0.5)
        s.path(b, s.v(WHITE, "#DCD4F8"))
        s.path("M-62 -22V-40Q-62 -52 -50 -52H50Q62 -52 62 -40V-22Z", s.v(*TONE["pink"][:3]))
        for x in (-30, 30):
            s.path(f"M{x:g} -60V-42", stroke="#2B2170", width=9)
            s.path(f"M{x:g} -60V-42", stroke="#BFAEFF", width=5)
        for j in range(3):
            for i in range(5):
                s.path(box(-52 + i * 21.5, -14 + j * 21, 17, 16, 4), "#4BE39B" if j * 5 + i < 8 else "#CFC6EE")
                if j * 5 + i < 8:
                    s.path(f"M{-48 + i * 21.5:g} {-6 + j * 21:g}l3.500 4l6 -8", stroke=WHITE, width=2.6)
    diamonds(s, [(252, 82, 92, 8)])
    s.glints([(276, 52, 15)])


@pic("store/diamonds-pass", 400, 140)
def _(s):
    s.hand_shade(200, 70, 190, "#FFE7A6", 0.75, 68)
    with s.at(192, 74, 1, 76):
        s.pass_("gold", "star", False, 92, 150)
    diamonds(s, [(286, 88, 72, 10), (112, 98, 46, -12)])
    s.glints([(140, 34, 13), (312, 58, 12)])


@pic("store/diamonds-events", 400, 140)
def _(s):
    with s.at(200, 76, 0.62):
        s.lantern(72, lambda: s.cur("diamond", 0, 0, 92))
    for x, y, k in ((104, 80, 0.3), (296, 80, 0.3)):
        with s.at(x, y, k):
            s.lantern(70, lambda: s.cur("diamond", 0, 0, 84))
    s.glints([(246, 36, 12)])


@pic("store/diamonds-leagues", 400, 140)
def _(s):
    s.hand_shade(200, 66, 190, "#FFE7A6", 0.75, 68)
    with s.at(200, 136, 0.57):
        s.trophy("gold")
    diamonds(s, [(176, 20, 32, -14), (224, 20, 32, 12), (200, 15, 38, 0), (118, 106, 48, -10), (284, 106, 48, 10)])
    s.glints([(240, 52, 12)])


def filed(s, grade, x, y, k, rot):
    """A card as it stands on a shelf, 176 x 336."""
    t = TONE[GRADE[grade.lower()]]
    with s.at(x, y, k, rot):
        s.path(
            box(-88, -168, 176, 336, 18), s.v(t[1], t[2], t[3]), stroke=s.prism() if grade == "R" else t[0], width=18
        )
        s.bird(0, 0, 1.5, t[0])


@pic("store/space", 400, 376)
def _(s):
    s.hand_shade(200, 186, 205, "#BFAEFF", 0.75, 186)
    b = box(92, 36, 216, 306, 12)
    s.spot(b, 10, 14, 0.5)
    s.path(b, s.v("#6B55C8", "#2E2270"), stroke="#1A1450", width=3)
    s.path(box(106, 50, 188, 278, 6), s.v("#151036", "#241C58"))
    for e in (-1, 1):  # open doors
        x = 200 + e * 108
        d = poly((x, 36), (x + e * 66, 20), (x + e * 66, 356), (x, 342))
        s.path(
            d,
            s.linear([(0, "#8A72E8"), (1, "#3A2C8E")] if e < 0 else [(0, "#4A389E"), (1, "#6B55C8")], 0, 0, 1, 0),
            stroke="#1A1450",
            width=3,
        )
        s.path(
            poly((x + e * 11, 54), (x + e * 55, 43), (x + e * 55, 333), (x + e * 11, 322)),
            stroke="#BFAEFF",
            width=2.4,
            opacity=0.6,
        )
        s.ellipse(x + e * 9, 188, 4.5, fill="#FFC94A")
    for j in range(3):
        y = 138 + j * 91
        s.hand_shade(200, y - 40, 100, "#4BE39B" if j == 1 else "#FFE7A6", 0.6 if j == 1 else 0.4, 44)
        s.path(box(106, y, 188, 10), s.v("#BFAEFF", "#5A46B8"))
        s.path(f"M106 {y:g}H294", stroke=WHITE, width=2, opacity=0.6)
        if j == 1:
            s.path(box(172, y - 66, 56, 62, 7), "none", stroke="#A5F7CE", width=3, more='stroke-dasharray="8 7"')
            s.plus(200, y - 35, 14)
            continue
        for i, g in enumerate("SARBA" if j == 0 else "RASAB"):
            filed(s, g, 125 + i * 37.5, y - 35, 0.185, (-5, 3, -3, 4, -2)[i])
    s.glints([(300, 60, 18)])


def choice(s, grade, sign=None, x=200, y=188, k=1.1):
    """Two tickets, the one in front with its picture."""
    t = GRADE[grade]
    l, m, d, n = TONE[t]
    s.hand_shade(x, y, 205, l if grade != "r" else "#FFD0E8", 0.85, 186)
    with s.at(x + 10, y - 34, k * 0.94, 7):
        s.ticket(t, None, grade)
    with s.at(x - 4, y + 22, k, -11):
        s.ticket(t, sign, grade)
    s.glints([(x + 134, y - 118, 24), (x - 146, y + 112, 18), (x + 130, y + 112, 13)])


def big_letter(s, g):
    l, m, d, n = TONE[GRADE[g]]
    s.hand_shade(0, 0, 86, m, 0.6, 60)
    for x, y, q in ((-70, -34, 13), (68, 30, 15), (-62, 36, 8), (62, -38, 9)):
        s.path(star(x, y, q, q * 0.2, 4), l, 0.9)
    s.letter(g.upper(), 0, 0, 92, s.prism(1, 0.8) if g == "r" else s.v(WHITE, l, m), 0.14, n, 12)


for _g in "asr":
    pic("store/ticket-" + _g, 400, 376)(lambda s, g=_g: choice(s, g, lambda: big_letter(s, g)))


def in_star(s, who, t, r=43):
    s.hand_shade(0, 0, 80, TONE[t][1], 0.7, 60)
    s.path(star(0, 5, 74, 44), s.v(TONE[t][0], TONE[t][1], TONE[t][2]), stroke=WHITE, width=2.5)
    s.draw_face(who, 0, 5, r, WHITE, w=4)


def in_row(s, who, t):
    s.hand_shade(0, 0, 90, TONE[t][1], 0.55, 56)
    n = len(who)
    for i in sorted(range(n), key=lambda i: -abs(i - (n - 1) / 2)):
        s.draw_face(
            who[i],
            (i - (n - 1) / 2) * (44 if n < 5 else 37),
            abs(i - (n - 1) / 2) * 4 - 3,
            39 - abs(i - (n - 1) / 2) * 7,
            TONE[t][0],
            w=3.5,
        )


def one_card(s, g):
    t = GRADE[g]
    l, m, d, n = TONE[t]
    s.hand_shade(0, 0, 84, m, 0.6, 60)
    for x, a in ((-40, -14), (40, 14), (0, 0)):
        with s.at(x, abs(a) * 0.5, 0.33 if a else 0.4, a):
            s.path(
                box(-88, -124, 176, 248, 16),
                s.v(mix(m, WHITE, 0.1), d, n),
                stroke=s.prism() if g == "r" else l,
                width=12,
            )
            s.bird(0, 0, 1.5, WHITE if not a else l)
            s.path("M20 -124H60L-40 124H-80Z", WHITE, 0.16)


STARS = dict(c="kitselune", b="dexwyn", a="norriven", s="hanselka", r="saffirene")
ROWS_OF = dict(
    c=("wrennalie", "kitselune", "emeriq"),
    b=("quillon", "clemary", "pomelline", "marizelle", "dexwyn"),
    a=("bastivar", "ysenne", "norriven", "soleneva", "tomavir"),
    s=("tamsaya", "fenrisa", "hanselka", "odalrique", "ottavelle"),
    r=("rookard", "saffirene", "oriandra", "lucanto"),
)
for _g in "cbasr":
    pic("ticket/card-" + _g, 400, 376)(lambda s, g=_g: choice(s, g, lambda: one_card(s, g)))
    pic("ticket/artist-" + _g, 400, 376)(lambda s, g=_g: choice(s, g, lambda: in_star(s, STARS[g], GRADE[g])))
    pic("ticket/group-" + _g, 400, 376)(lambda s, g=_g: choice(s, g, lambda: in_row(s, ROWS_OF[g], GRADE[g])))


def swap(s, x, y, r, c1="#9BEBFF", c2="#FF8CBF"):
    """Two arrows that chase each other."""
    s.ellipse(x, y, r * 1.5, fill=INK, opacity=0.78)
    s.ellipse(x, y, r * 1.5, fill="none", more=f'stroke="{"#BFAEFF"}" stroke-width="3"')
    for a, c in ((0, c1), (180, c2)):
        s.path(
            f"M{-r * 0.8:g} {r * 0.12:g}C{-r * 0.8:g} {-r * 0.9:g} {r * 0.5:g} {-r * 1.0:g} {r * 0.72:g} {-r * 0.3:g}",
            stroke=c,
            width=r * 0.26,
            more=f'transform="translate({x:g} {y:g}) rotate({int(a)})"',
        )
        s.path(
            poly((r * 0.32, -r * 0.36), (r * 1.1, -r * 0.44), (r * 0.82, r * 0.3)),
            c,
            stroke=c,
            width=r * 0.08,
            more=f'transform="translate({x:g} {y:g}) rotate({int(a)})"',
        )


@pic("store/theme-changer", 400, 376)
def _(s):
    s.hand_shade(200, 190, 205, "#FFC9E0", 0.8, 187)
    s.path("M34 56H366", stroke=INK, width=17)
    s.path("M34 56H366", stroke=s.linear([(0, "#8A82C8"), (0.4, WHITE), (1, "#7A72B8")], 34, 0, 366, 0, True), width=11)
    for x in (34, 366):
        s.ellipse(x, 56, 12, fill=s.metal("gold"))
    with s.at(112, 50, 1.12, -3):
        s.jacket("cyan")
    with s.at(288, 50, 1.12, 3):
        s.jacket("pink", 1)
    swap(s, 200, 282, 40)
    s.glints([(60, 110, 18), (346, 300, 18)])


@pic("store/jump-up", 400, 376)
def _(s):
    s.hand_shade(200, 186, 205, "#A5F7CE", 0.9, 187, 1)
    k = TONE["green"]
    d = poly((292, 54), (362, 136), (322, 136), (322, 330), (262, 330), (262, 136), (222, 136))
    s.spot(d, 8, 10, 0.4)
    s.path(d, s.linear([(0, k[0]), (0.3, k[1]), (1, k[2], 0.12)]), stroke=WHITE, width=2)
    with s.at(170, 262, 0.98):
        s.trophy("gold")
    with s.at(196, 276, 0.76, -9):
        s.ticket(
            "green",
            lambda: (
                s.hand_shade(0, 0, 70, "#4BE39B", 0.6, 50),
                [
                    s.path(f"M-36 {y + 18:g}L0 {y - 14:g}L36 {y + 18:g}", stroke=c, width=14)
                    for y, c in ((24, "#149A6C"), (0, "#4BE39B"), (-24, "#D2FFE8"))
                ],
            ),
        )
    s.glints([(292, 40, 22), (70, 70, 16), (356, 250, 14)])


@pic("store/name-changer", 400, 376)
def _(s):
    s.hand_shade(200, 186, 205, "#9BEBFF", 0.8, 187)
    s.path("M150 110L108 -8M246 98L292 -8", stroke="#C41C70", width=17)
    s.path("M150 110L108 -8M246 98L292 -8", stroke="#FF6FB0", width=11)
    with s.at(196, 206, 1, -5):
        b = box(-146, -94, 292, 196, 22)
        s.spot(b, 12, 14, 0.5)
        s.path(b, s.linear([(0, "#BFF2FF"), (0.3, "#35D0FF"), (1, "#2A5AD8")], 0, 0, 0.5, 1), stroke="#0C2B66", width=3)
        s.path(box(-36, -84, 72, 13, 6), INK, 0.75)
        s.path(box(-128, -56, 256, 138, 14), s.v("#FFFFFF", "#E2DCF8"))
        s.ellipse(-78, 10, 38, fill=s.v("#BFAEFF", "#5A3DE0"))
        s.ellipse(-78, 0, 13, fill="#F5F3FF")
        s.path("M-102 36C-102 12 -54 12 -54 36C-66 48 -90 48 -102 36Z", "#F5F3FF")
        s.path("M-22 -14H84", stroke="#5A4FA0", width=15)
        s.path("M-22 18H62M-22 44H28", stroke="#C6BEE8", width=10)
    with s.at(290, 236, 1.1, 38):
        d = "M-19 -110H19V74L0 118L-19 74Z"
        s.spot(d, 6, 9, 0.45)
        s.path("M-19 74L0 118L19 74Z", "#FFE3C0", stroke="#6A3210", width=2)
        s.path("M-7 102L0 118L7 102Z", "#2A1F4A")
        s.path(
            "M-19 -70H19V74L9 66L0 74L-9 66L-19 74Z",
            s.linear([(0, "#FFE7A6"), (0.35, "#FFC94A"), (0.7, "#F1962B"), (1, "#B8601A")], 0, 0, 1, 0),
            stroke="#6A3210",
            width=2,
        )
        s.path("M-19 -86H19V-68H-19Z", s.metal("silver"))
        s.path(
            "M-19 -86V-98Q-19 -112 0 -112Q19 -112 19 -98V-86Z",
            s.linear([(0, "#FF8CBF"), (1, "#C41C70")], 0, 0, 1, 0),
            stroke="#4A0A38",
            width=2,
        )
    s.glints([(72, 92, 20), (330, 96, 14)])


@pic("store/my-shelf", 320, 376)
def _(s):
    s.path(box(0, 0, 320, 376), s.v("#1A1748", "#2E2270", "#151036"))
    s.path("".join(f"M{int(x)} 0V376" for x in range(20, 320, 40)), stroke="#0E0B2A", width=3, opacity=0.5)
    s.path("".join(f"M{int(x)} 0V376" for x in range(22, 320, 40)), stroke="#8A72E8", width=1, opacity=0.4)
    s.beam(160, -10, 160, 330, 26, 190, "#FFE7A6", 0.75)
    s.hand_shade(160, 200, 170, "#FFD88A", 0.55, 150)
    for x in (70, 160, 250):
        s.path(f"M{int(x)} 0V16", stroke=INK, width=5)
        s.path(f"M{x - 17:g} 30L{x - 9:g} 14H{x + 9:g}L{x + 17:g} 30Z", "#FF5C9E")
        s.hand_shade(x, 34, 30, "#FFF3C8", 0.95)
        s.ellipse(x, 31, 13, 4, fill=WHITE)
    s.path("M14 312L34 288H286L306 312Z", s.v("#FFE7C0", "#C88A5A"))
    s.path(box(14, 312, 292, 20, 4), s.v("#B8703A", "#5A2A3A"))
    s.path("M16 313H304", stroke=WHITE, width=2, opacity=0.7)
    s.path(box(14, 332, 292, 36), s.linear([(0, INK, 0.55), (1, INK, 0)]))
    for x in (46, 274):
        s.path(f"M{x:g} 332V352Q{x:g} 362 {x + (12 if x < 160 else -12):g} 362", stroke="#FFC94A", width=6)
    s.ground(160, 300, 120, 12, 0.4)
    s.glints([(54, 90, 12), (272, 130, 10)], "#FFF3C8")
    s.dust(22, (20, 50, 300, 280), ("#FFF3C8",), (1, 2.4), (0.3, 0.8))


TEN = [
    (62, 188, 0.44, -12),
    (338, 188, 0.44, 12),
    (108, 176, 0.47, -8),
    (292, 176, 0.47, 8),
    (154, 166, 0.49, -4),
    (246, 166, 0.49, 4),
    (200, 158, 0.52, 0),
    (112, 232, 0.5, -7),
    (288, 232, 0.5, 7),
    (200, 226, 0.58, 0),
]


@pic("store/encore-set", 400, 376)
def _(s):
    s.hand_shade(200, 186, 205, "#FFE7A6", 0.9, 187, 1)
    s.packs("premium", TEN)
    s.glints([(244, 60, 18), (364, 92, 24), (40, 318, 16)])


def rope(s, x0, x1, y, k=1, sag=66):
    for x in (x0, x1):
        s.ground(x, y + 2 * k, 44 * k, 9 * k, 0.6)
        s.path(f"M{x:g} {y:g}V{y - 168 * k:g}", stroke="#6A3210", width=18 * k)
        s.path(
            f"M{x:g} {y:g}V{y - 168 * k:g}",
            stroke=s.linear([(0, "#FFF3C8"), (0.4, "#FFC94A"), (1, "#B8601A")], x - 7 * k, 0, x + 7 * k, 0, True),
            width=13 * k,
        )
        s.ellipse(x, y - 4 * k, 33 * k, 10 * k, fill=s.metal("gold"), more='stroke="#6A3210" stroke-width="2"')
        s.ellipse(
            x,
            y - 180 * k,
            16 * k,
            fill=s.radial([(0, "#FFF8DC"), (0.5, "#FFC94A"), (1, "#B8601A")], 0.35, 0.3, 0.8),
            more='stroke="#6A3210" stroke-width="2"',
        )
    d = f"M{x0:g} {y - 146 * k:g}Q{(x0 + x1) / 2:g} {y - 146 * k + sag * 2 * k:g} {x1:g} {y - 146 * k:g}"
    for c, w in (("#3A0616", 25), ("#C21F4E", 20), ("#FF6F92", 6)):
        s.path(d, stroke=c, width=w * k, more=f'transform="translate(0 {-5 * k:g})"' if w == 6 else "")
    for x in (x0, x1):
        s.ellipse(x, y - 146 * k, 10 * k, 13 * k, fill=s.metal("gold"))


@pic("store/membership", 400, 376)
def _(s):
    s.hand_shade(200, 176, 205, "#FFE7A6", 0.95, 180, 1)
    with s.at(200, 184, 1.16, 4):
        s.pass_("gold", "mark", dark=1)
    rope(s, 52, 348, 346, 1.05, 62)
    with s.at(206, 62, 0.92, -4):
        s.crown()
    s.glints([(300, 74, 24), (92, 120, 18), (306, 200, 13)])


@pic("store/membership-small", 400, 140)
def _(s):
    s.hand_shade(200, 68, 190, "#FFE7A6", 0.85, 68, 1)
    with s.at(200, 76, 0.64, 4):
        s.pass_("gold", "mark", False, dark=1)
    rope(s, 92, 308, 132, 0.55, 92)
    with s.at(200, 22, 0.42):
        s.crown()
    s.glints([(262, 36, 12), (140, 50, 10)])


with open(TABLES + "/LiveThemeCardData.csv") as f:
    LIVE = [r for r in csv.DictReader(f)]


def live_theme(s, n):
    """Three cards of a live theme out of drawings/live."""
    c = [r["liveThemeImageLarge"].split("/")[-1] for r in LIVE if r["liveThemeID"] == n]
    c = [c[i] for i in ((1, 0, 2) if len(c) < 5 else (3, 0, 4) if len(c) < 8 else (5, 0, 8))]
    g = WHO[c[0].rsplit("-", 1)[1]]["group"]
    a, b = GROUP[g]["rim"]
    s.hand_shade(200, 186, 205, mix(a, WHITE, 0.4), 0.9, 187, 1)
    for name, x, y, k, r in ((c[0], 88, 176, 0.335, -5), (c[2], 312, 176, 0.335, 5), (c[1], 200, 194, 0.375, 0)):
        with s.at(x, y, k, r):
            d = box(-226, -318, 452, 636, 30)
            s.spot(d, 18, 24, 0.5)
            with s.cut(d):
                s.film(name)
            s.path(d, stroke=s.linear([(0, WHITE), (0.4, a), (1, b)], 0, 0, 1, 1), width=11)
    s.glints([(318, 42, 22), (58, 330, 15)])


for _r in dict.fromkeys(r["liveThemeID"] for r in LIVE):
    pic("store/live-" + _r, 400, 376)(lambda s, n=_r: live_theme(s, n))


def voice(s, who, x=172, y=158, k=0.64, mx=296, my=236, mk=0.84):
    g = GROUP[WHO[who]["group"]]
    a, b = g["rim"]
    s.hand_shade(s.w * 0.5, s.h * 0.5, s.w * 0.51, mix(a, WHITE, 0.3), 0.8, s.h * 0.5)
    s.waves(x + 8 * k, y + 30 * k, a, b, 5, 150 * k, 28 * k)
    s.person(who, THEMES[WHO[who]["group"]][0], False, x, y, k, prop="", pose="", mouth="sing", breath=0, closed=2)
    with s.at(mx, my, mk, -8):
        s.studio_mic()


for _w in ("ilsabet", "pomelline", "rookard", "kitselune", "hanselka", "odalrique"):
    pic("store/voice-" + _w, 400, 376)(lambda s, w=_w: (voice(s, w), s.glints([(342, 62, 20), (48, 300, 14)])))

# ---------------------------------------------------------------- rewards: packs, materials, currencies
SEVERAL = {
    "1": [(130, 177, 1.08, 0)],
    "5": [(78, 108, 0.62, -6), (182, 108, 0.62, 6), (66, 236, 0.54, -6), (194, 236, 0.54, 6), (130, 230, 0.62, 0)],
    "10": [
        (58, 82, 0.42, -7),
        (202, 82, 0.42, 7),
        (130, 76, 0.46, 0),
        (56, 178, 0.43, -5),
        (204, 178, 0.43, 5),
        (130, 174, 0.47, 0),
        (52, 276, 0.4, -6),
        (208, 276, 0.4, 6),
        (103, 274, 0.44, -2),
        (157, 274, 0.44, 2),
    ],
}
SHINE = dict(normal="#BFAEFF", premium="#FFD88A", special="#8E8AE8", year="#FFE7A6")


def packs(s, kind, n):
    s.hand_shade(130, 180, 134, SHINE.get(kind, "#FFE7A6"), 0.85, 176, n != "1")
    if n == "30":
        with s.at(-22, 32, 0.76):
            carton(s, kind)
    else:
        s.packs(kind, SEVERAL[n])
    s.glints([(214, 40, 20), (40, 318, 14)] if n == "1" else [(228, 54, 16), (30, 312, 14), (222, 326, 11)])


for _k, _ns in dict(normal="1 5 10 30", premium="1 5 10 30", special="1 5 10 30", year="1").items():
    for _n in _ns.split():
        pic(f"pack/{_k}-{_n}", 260, 360)(lambda s, k=_k, n=_n: packs(s, k, n))
for _k in ("first-year", "second-year"):
    for _n in ("5", "10", "30"):
        pic(f"pack/{_k}-{_n}", 260, 360)(lambda s, k=_k, n=_n: packs(s, k, n))
pic("pack/group", 260, 360)(lambda s: packs(s, "group", "1"))
for _n, _t in (("week", "cyan"), ("month", "gold")):

    @pic("pack/backstage-" + _n, 260, 360)
    def _(s, t=_t):
        s.hand_shade(130, 190, 134, TONE[t][0], 0.8, 170)
        with s.at(130, 216, 1.34):
            s.pass_(t, "mark")
        s.glints([(222, 96, 20), (38, 300, 14)])


for _n in ("spark", "glow", "flare"):

    @pic("material/" + _n, 270, 360)
    def _(s, n=_n):
        with s.at(135, 180):
            s.matter(n, 0)


# one drawing for each currency; the sizes that the tables ask for are cut out of it
VIOLET = (
    ("#FFF0B8", "#E6D8FF"),
    ("#FFC94A", "#9B7BFF"),
    ("#E57F1E", "#4A22C8"),
    ("#8A3E08", "#2A0F6E"),
    ("#F2A02E", "#7348E8"),
    ("#FFE9A8", "#D9CEFF"),
    ("#FFF6D6", "#FFFFFF"),
)


def money(kind, cur, sizes, new=()):
    first = f"{kind}/{kind}"

    def draw(s):
        s.cur(cur, 128, 128, 196, 0, new)

    LIST[first] = (256, 256, draw)
    for z in sizes.split():
        w, h = map(int, z.split("x"))
        k = 208 / min(w, h)
        also(
            f"{kind}/{z}",
            w,
            h,
            first,
            f"{round(128 - w * k / 2, 1):g} {round(128 - h * k / 2, 1):g} {round(w * k, 1):g} {round(h * k, 1):g}",
        )


money("diamond", "diamond", "190x201 40x40 42x37 50x50 80x80")
money("points", "rp", "190x201 40x40 42x37 50x50 80x80")
money("coin", "coin", "190x201 40x40 42x37 50x50 80x80")
money("headphone", "headphone", "42x37 50x50 80x80")
money("mic", "mic", "34x34")
money("medal", "coin", "34x34 40x40 50x50", VIOLET)

# ---------------------------------------------------------------- small signs
for _n, _i in dict(
    songs="note",
    artist="people",
    enhance="wand",
    packs="cards",
    missions="mission",
    watch="monitor",
    collect="book",
    event="spark",
    **{"star-league": "star"},
).items():

    @pic("goal/" + _n, 80, 80)
    def _(s, i=_i):
        s.path(box(1, 1, 78, 78, 12), s.v("#322D64", "#1B183C"), stroke="#5B56A8", width=2)
        s.path("M12 3H68", stroke=WHITE, width=1.6, opacity=0.35)
        s.hand_shade(40, 40, 36, "#35D0FF", 0.4)
        s.icon(i, 40, 40, 48, s.v("#C4F4FF", "#35D0FF", "#1FA6E8"))


def disc(s):
    s.ellipse(20, 20, 19, fill=s.v("#3A3670", "#1B183C"), more='stroke="#8A82D0" stroke-width="1.600"')
    s.path("M8 12Q20 -1 32 12", stroke=WHITE, width=1.2, opacity=0.4)


def tiny(s, x, y, k, t, edge, rot=8):
    """A card pack for 40 px."""
    l, m, d, n = TONE[t]
    with s.at(x, y, k, rot):
        s.path(box(-9, -13, 18, 26, 1.5), s.v(l, m, d), stroke=n, width=1.4)
        s.path("M-9 -10.500H9M-9 10.500H9", stroke=TONE[edge][1], width=4, more='style="stroke-linecap:butt"')
        s.ellipse(0, 0, 6.2, fill=n)
        s.bird(0, 0, 0.125, TONE[edge][0], True)


@pic("badge/normal", 40, 40)
def _(s):
    disc(s)
    tiny(s, 20, 20, 0.96, "violet", "white")


@pic("badge/premium", 40, 40)
def _(s):
    disc(s)
    tiny(s, 20, 20, 0.96, "pink", "gold")


@pic("badge/ticket", 40, 40)
def _(s):
    disc(s)
    with s.at(20, 20, 0.38):
        s.mini("cyan", "star")


@pic("badge/limited", 40, 40)
def _(s):
    disc(s)
    s.ellipse(20, 20, 11.5, fill=s.v("#FFF3C8", "#FFC94A", "#F1962B"))
    s.ellipse(20, 20, 8.4, fill="#2E1608")
    s.path("M20 14.500V20L24 22.500", stroke="#FFE7A6", width=2.4)


@pic("mark/season", 40, 40)
def _(s):
    for i, (t, b) in enumerate(((15, 36), (9, 30), (5, 23), (3, 15))):
        x = 4 + i * 8.4
        s.path(
            poly((x, t + 2), (x + 6.4, t - 2), (x + 6.4, b - 5), (x, b)),
            s.v("#FFF3C8", "#FFC94A", "#EE8E2A"),
            stroke="#6A3210",
            width=1.4,
        )


@pic("mark/tolvaneth", 40, 40)
def _(s):
    s.bird(20, 20, 0.5, s.v("#D6F8FF", "#35D0FF", "#1478D4"), False, 1, "#0C2B66", 1.6)
    s.bird(20, 20, 0.47, s.v("#D6F8FF", "#35D0FF", "#1FA6E8"))


# goods, 80 x 80
for _n, _t, _i in (
    ("artist-ticket", "cyan", "people"),
    ("event-ticket", "violet", "spark"),
    ("jump-up", "green", "up"),
):

    @pic("goods/" + _n, 80, 80)
    def _(s, t=_t, i=_i):
        with s.at(40, 40, 0.9):
            s.mini(t, i)


@pic("goods/card-ticket", 80, 80)
def _(s):
    with s.at(40, 40, 0.222, -8):
        s.ticket("cyan", lambda: big_letter(s, "a"), "a")


@pic("goods/group-ticket", 80, 80)
def _(s):
    with s.at(39, 42, 0.9):
        s.mini("pink", "people")
    s.path(star(65, 17, 13, 6.2), s.v("#FFF3C8", "#FFC94A", "#EE8E2A"), stroke="#4A2210", width=2)


def leaf(s, x, y, t, rot, k=1):
    """A small card with the mark."""
    l, m, d, n = TONE[t]
    with s.at(x, y, k, rot):
        o = box(-17, -24, 34, 48, 5)
        s.spot(o, 2, 3, 0.5)
        s.path(o, s.v(mix(m, WHITE, 0.2), m, d), stroke=l, width=2.6)
        s.bird(0, 0, 0.33, WHITE, True)


@pic("goods/space", 80, 80)
def _(s):
    leaf(s, 26, 42, "violet", -12)
    leaf(s, 47, 38, "cyan", 6)
    s.plus(60, 61, 13)


@pic("goods/theme-changer", 80, 80)
def _(s):
    leaf(s, 23, 34, "cyan", -12)
    leaf(s, 57, 34, "pink", 12)
    swap(s, 40, 58, 11.5)


@pic("goods/face", 80, 80)
def _(s):
    s.ellipse(40, 40, 35, fill=s.metal("gold"))
    s.ellipse(40, 40, 30, fill=s.v("#9B7BFF", "#4A34B8"))
    with s.cut(oval(40, 40, 30, 30)):
        s.hand_shade(40, 32, 30, "#D9CEFF", 0.7)
        s.ellipse(40, 33, 11.5, 13, fill="#1B183C")
        s.path("M14 74C14 48 66 48 66 74Z", "#1B183C")
        s.path("M29 30C30 19 50 19 51 30", stroke="#9BEBFF", width=1.8, opacity=0.8)
    s.ellipse(40, 40, 30, fill="none", more='stroke="#2A1048" stroke-width="1.500"')
    s.path("M12 28Q20 12 36 8", stroke=WHITE, width=2.4, opacity=0.8)


@pic("goods/live-card", 80, 80)
def _(s):
    with s.at(40, 40, 1, 7):
        o = box(-25, -34, 50, 68, 6)
        s.spot(o, 3, 4, 0.5)
        s.path(o, "#1B1440", stroke="#BFAEFF", width=2.4)
        s.path(box(-15, -30, 30, 60, 2), s.v("#D9CEFF", "#9B7BFF", "#4A22C8"))
        for e in (-20, 20):
            s.path(
                f"M{e:g} -26V28", stroke="#D9CEFF", width=5, more='stroke-dasharray="5 6" style="stroke-linecap:butt"'
            )
        s.path("M-6 -11L11 0L-6 11Z", WHITE, stroke=WHITE, width=2.5)


@pic("goods/gift", 80, 80)
def _(s):
    with s.at(40, 73, 0.37):
        s.gift()


@pic("goods/birthday", 80, 80)
def _(s):
    s.ground(40, 71, 36, 6, 0.6)
    s.ellipse(40, 69, 34, 6, fill=s.metal("silver"))
    o = "M12 46V64Q40 76 68 64V46Z"
    s.path(o, s.linear([(0, "#FFC9E0"), (0.4, "#FF6FB0"), (1, "#C41C70")], 0, 0, 1, 0), stroke="#6A0A3E", width=1.6)
    s.path("M12 55Q40 67 68 55V60Q40 72 12 60Z", "#FFC94A")
    s.path(
        "M11 44C11 34 69 34 69 44C69 52 64 54 61 50C58 60 51 60 49 53C46 62 37 62 35 53C32 60 25 59 23 51"
        "C18 55 11 51 11 44Z",
        s.v("#FFFFFF", "#FFE3EF"),
        stroke="#C87AA8",
        width=1.2,
    )
    for x, c in ((22, "#FF5D7D"), (58, "#FF5D7D"), (30, "#FFC94A"), (50, "#FFC94A")):
        s.ellipse(x, 42, 3.4, fill=c)
    s.path("M36 41V22H44V41Z", s.v("#9BEBFF", "#1590D8"), stroke="#0C2B66", width=1.2)
    s.path("M36 34L44 29M36 28L42 23", stroke=WHITE, width=2)
    s.hand_shade(40, 13, 17, "#FFC94A", 0.9)
    s.path("M40 3C47 11 46 19 40 19C34 19 33 11 40 3Z", s.v("#FFF3C8", "#FF9A3A"))


def photo(s, icon, c):
    with s.at(34, 36, 1, -8):
        o = box(-28, -28, 56, 58, 4)
        s.spot(o, 3, 4, 0.5)
        s.path(o, "#F5F3FF")
        s.path(box(-23, -23, 46, 40), s.v("#2B2A8C", "#8C4FD0", "#FF8CBF"))
        with s.cut(box(-23, -23, 46, 40)):
            s.hand_shade(0, 6, 26, "#FFE7A6", 0.7)
            s.bird(0, -4, 0.46, WHITE, True, 0.9)
            s.path("M-24 17V9Q0 2 24 9V17Z", "#14122B")
    s.ellipse(57, 57, 20, fill=NIGHT)
    s.ellipse(57, 57, 17.5, fill=s.v(*TONE[c][:3]))
    s.icon(icon, 57, 57, 24, TONE[c][3])


pic("goods/live-photo", 80, 80)(lambda s: photo(s, "film", "pink"))
pic("goods/live-sound", 80, 80)(lambda s: photo(s, "volume", "cyan"))


@pic("goods/backdrop", 80, 80)
def _(s):
    o = box(4, 12, 72, 56, 8)
    s.spot(o, 3, 4, 0.5)
    s.path(o, s.metal("gold"))
    with s.cut(box(9, 17, 62, 46, 4)):
        s.path(box(0, 0, 80, 80), s.v("#0B0A2C", "#3A2A8E", "#9B5AE0"))
        s.dust(12, (12, 18, 68, 36), r=(0.6, 1.3))
        s.beam(20, 14, 36, 54, 2, 9, "#FF8CBF", 0.9)
        s.beam(60, 14, 44, 54, 2, 9, "#9BEBFF", 0.9)
        s.ellipse(57, 27, 5.5, fill="#FFF3C8")
        s.path("M0 66V54Q40 46 80 54V66Z", "#14122B")
        s.path("M0 54Q40 46 80 54", stroke="#FF8CBF", width=1.8)
        s.bird(40, 42, 0.27, WHITE, True)


@pic("goods/voice", 80, 80)
def _(s):
    for r, w, o in ((14, 5, 1), (23, 4.4, 0.8), (32, 3.6, 0.5)):
        p = [(44 + r * math.cos(math.radians(a)), 36 + r * math.sin(math.radians(a))) for a in range(-46, 47, 23)]
        s.path(f"M{xy(p[0])}" + smooth(p), stroke="#9BEBFF", width=w, opacity=o)
    with s.at(31, 42, 1, -10):
        s.path("M-14 9L-8 30H2L-2 10Z", "#C41C70", stroke="#4A0A38", width=1.6)
        s.path("M-10 -12L20 -27V27L-10 12Z", s.v("#FFC9E0", "#FF4F9A", "#C41C70"), stroke="#4A0A38", width=2)
        s.path(box(-26, -12, 18, 24, 7), s.v("#FFF3C8", "#FFC94A", "#EE8E2A"), stroke="#6A3210", width=2)
        s.ellipse(20, 0, 6, 27, fill=s.v("#FFE3EF", "#FF8CBF"), more='stroke="#4A0A38" stroke-width="2"')
        s.path("M-5 -10L14 -20", stroke=WHITE, width=3, opacity=0.7)


@pic("goods/membership", 80, 80)
def _(s):
    with s.at(40, 48, 0.33):
        s.pass_("gold", "mark", True, 150, 170)


@pic("goods/star-pass", 80, 80)
def _(s):
    with s.at(40, 40, 0.43):
        s.pass_("gold", "star", False, 132, 160)


@pic("goods/mystery", 80, 80)
def _(s):
    s.ground(40, 72, 36, 6, 0.6)
    s.hand_shade(40, 40, 39, "#9B7BFF", 0.6)
    s.path("M12 30H68L64 72H16Z", s.v("#4A4690", "#1B183C"), stroke="#8A82D0", width=2)
    s.path("M7 17H73L71 32H9Z", s.v("#6A64B8", "#2E2A62"), stroke="#8A82D0", width=2)
    s.path("M10 19H70", stroke=WHITE, width=1.6, opacity=0.5)
    s.letter("?", 40, 51, 30, s.v("#FFF3C8", "#FFC94A", "#EE8E2A"), 0, "#14122B", 5)


for _n, _k in (
    ("year-cards", "year"),
    ("limited-cards", "limited"),
    ("normal-cards", "normal"),
    ("premium-cards", "premium"),
):

    @pic("goods/" + _n, 80, 80)
    def _(s, k=_k):
        s.packs(k, [(40, 40, 0.245, 7)])


@pic("goods/material", 80, 80)
def _(s):  # one of the three: which, is drawn when it is given
    with s.at(40, 40, 0.2, 7):
        s.matter("any")
        s.path(box(-125, -170, 250, 340, 8), stroke=s.prism(), width=14)
        s.letter("?", 0, -6, 168, "#2A1266")


@pic("goods/nickname", 80, 80)
def _(s):
    with s.at(37, 46, 1, -6):
        o = box(-33, -19, 66, 38, 8)
        s.spot(o, 3, 4, 0.5)
        s.path(o, s.v("#9BEBFF", "#35D0FF", "#1478D4"), stroke="#0C2B66", width=1.6)
        s.path(box(-27, -12, 54, 26, 5), "#F5F3FF")
        s.path("M-18 -2H8M-18 7H-4", stroke="#6E69A6", width=5)
    s.icon("pencil", 56, 27, 42, "#14122B")
    s.icon("pencil", 55, 26, 37, s.v("#FFF3C8", "#FFC94A", "#EE8E2A"))


@pic("goods/pass-points", 80, 80)
def _(s):
    s.hand_shade(40, 40, 40, "#FFC94A", 0.6)
    o = star(38, 39, 35, 17)
    s.spot(o, 3, 4, 0.5)
    s.path(o, s.v("#FFF3C8", "#FFC94A", "#EE8E2A"), stroke="#8A4A12", width=4)
    s.path(o, s.v("#FFF3C8", "#FFC94A", "#EE8E2A"))
    s.path(poly((38, 8), (46, 28), (38, 40), (30, 28)), WHITE, 0.5)
    s.plus(61, 60, 12)


# ---------------------------------------------------------------- leagues
TIER = dict(
    bronze=("#D08A56", "#FFC08A"),
    silver=("#8FA0D0", "#E6EEFF"),
    gold=("#FFA93A", "#FFE7A6"),
    platinum=("#35C0E0", "#C8F8FF"),
    master=("#FF4F9A", "#9B7BFF"),
)
for _n in TIER:

    @pic("league/" + _n, 560, 304)
    def _(s, n=_n):
        a, b = TIER[n]
        s.hall(
            222,
            (a, mix(a, "#6A4AE0", 0.5), b),
            None,
            0,
            sky=("#0A0820", mix("#1E1850", a, 0.12), mix("#3A2478", a, 0.3), "#0E0B22"),
        )
        s.beam(70, -8, 272, 262, 9, 92, b, 0.85)
        s.beam(490, -8, 288, 262, 9, 92, b, 0.85)
        for x in (70, 490):
            s.path(box(x - 17, -4, 34, 17, 5), "#07061A")
            s.ellipse(x, 14, 14, 5, fill=WHITE)
            s.hand_shade(x, 14, 42, b, 0.95)
        s.hand_shade(280, 140, 150, b, 0.75)
        s.ground(280, 272, 160, 22, 0.7)
        for q, y, c in ((128, 268, 0), (106, 254, 1)):
            s.path(
                f"M{280 - q:g} {y:g}C{280 - q:g} {y - 18:g} {280 + q:g} {y - 18:g} {280 + q:g} {y:g}"
                f"V{y + 15:g}C{280 + q:g} {y + 33:g} {280 - q:g} {y + 33:g} {280 - q:g} {y + 15:g}Z",
                s.linear([(0, "#2B2170"), (0.5, mix(a, "#4A3AA0", 0.5)), (1, "#1A1450")], 0, 0, 1, 0),
            )
            s.ellipse(
                280,
                y,
                q,
                13.5,
                fill=s.v(mix(a, "#2B2170", 0.5), "#4A3AA0"),
                more=f'stroke="{b}" stroke-width="2.500"',
            )
        if n in ("gold", "platinum", "master"):
            s.confetti(dict(gold=26, platinum=36, master=56)[n], (20, 20, 540, 220), 0.8)
        with s.at(280, 253, 0.94):
            s.trophy(n)
        s.glints(
            [(330, 66, 18), (222, 150, 12)] + ([(160, 60, 12), (404, 96, 14)] if n in ("platinum", "master") else [])
        )


# ---------------------------------------------------------------- scenes
JAG = [(-100 + i * 20, -84 + (9 if i % 2 else -7) + (3 if i % 3 else -4)) for i in range(11)]


def torn(s, kind, inside=None, strip=True):
    """An open pack: light and inside() come out at the top."""
    t = TONE[PACK[kind][0]]
    low = "M" + "L".join(f"{exact(q)}" for q in JAG) + "L112 160L-112 160Z"
    s.spot("M-94 -70H94V140H-94Z", 10, 12, 0.5)
    s.path("M-94 -78L-90 -106Q0 -92 90 -106L94 -78Z", mix(t[3], INK, 0.4))
    s.hand_shade(0, -96, 118, "#FFE7A6", 0.95, 74, 1)
    if inside:
        inside()
    with s.cut(low):
        s.foil(kind, 0)
    s.path("M" + "L".join(f"{exact(q)}" for q in JAG[:]), stroke="#FFF8E0", width=4)
    s.hand_shade(0, -80, 104, "#FFF3C8", 0.55, 26)
    if strip:
        with s.at(96, -150, 0.8, 38):
            with s.cut(
                "M-100 -146H100V-112"
                + "".join(f"L{x:g} {-112 + (i % 2) * 10:g}" for i, x in enumerate(range(80, -101, -20)))
                + "Z"
            ):
                s.foil(kind, 0)


def scrim(s, to=0.62, a=0.86, c=INK):
    s.path(box(0, 0, s.w * to, s.h), s.linear([(0, c, a), (0.5, c, a * 0.72), (1, c, 0)], 0, 0, 1, 0))


def streaks(s, x, n=5, c=WHITE, a=0.09):
    for i in range(n):
        q = s.random.uniform(10, 60)
        u = x + i * (s.w - x) / n
        s.path(poly((u + 52, 0), (u + 52 + q, 0), (u + q, s.h), (u, s.h)), c, a)


@pic("store/banner-picks", 1672, 208)
def _(s):
    s.path(
        box(0, 0, 1672, 208),
        s.linear([(0, "#2A0E4A"), (0.4, "#8E2AA8"), (0.75, "#FF4F9A"), (1, "#7A2AC0")], 0, 0, 1, 0.2),
    )
    s.hand_shade(980, 104, 460, "#FF8CBF", 0.6, 190)
    s.bird(760, 108, 3.4, "none", line=WHITE, width=3, opacity=0.25)
    streaks(s, 620, 6)
    for i, x in enumerate((180, 420, 640)):
        s.beam(x, -10, x + 120, 260, 8, 60, "#FF8CBF", 0.35)
    for i, (who, th) in enumerate(
        (("vessaly", "midnight-parade"), ("wrennalie", "night-mail"), ("dagolin", "lantern-road"))
    ):
        x = 930 + i * 240
        d = poly((x + 52, 0), (x + 52 + 226, 0), (x + 226, 208), (x, 208))
        with s.cut(d):
            s.person(who, th, True, x + 139, 112, 0.68, closed=0, mouth="grin")
        s.path(d, stroke=WHITE, width=5)
    scrim(s, 0.55, 0.6, "#1A0830")
    s.confetti(26, (470, 10, 900, 198), 1.1)


@pic("store/banner-premium", 1672, 208)
def _(s):
    s.path(
        box(0, 0, 1672, 208),
        s.linear([(0, "#1E0A2E"), (0.4, "#5A1440"), (0.75, "#C8502E"), (1, "#5A1440")], 0, 0, 1, 0.2),
    )
    s.hand_shade(1180, 120, 560, "#FFC94A", 0.8, 190)
    s.bird(640, 108, 3.4, "none", line="#FFE7A6", width=3, opacity=0.22)
    streaks(s, 560, 7, "#FFE7A6")
    for i, (x, g) in enumerate(((820, "violet"), (990, "cyan"), (1160, "gold"), (1330, "green"), (1500, "cyan"))):

        def rise(g=g):
            with s.at(0, -104, 0.78, (-7, 5, 0, -5, 7)[i]):
                l, m, d, n = TONE[g]
                s.path(box(-82, -110, 164, 240, 12), s.v(mix(m, WHITE, 0.3), m, n), stroke=l, width=9)
                s.path("M30 -110H70L-30 130H-70Z", WHITE, 0.2)
                s.bird(0, -30, 1.3, l)

        with s.at(x, 152, 0.8 if i != 2 else 0.9, (-4, 3, 0, -3, 4)[i]):
            torn(s, "premium", rise, False)
    scrim(s, 0.5, 0.7, "#14061E")
    s.dust(60, (620, 6, 1660, 150), ("#FFE7A6", "#FFF3C8"), (1.5, 4))
    s.glints([(900, 34, 15), (1248, 26, 22), (1420, 40, 14), (1590, 30, 16)], "#FFF3C8")


def shelf(s, x, y, w, h=16, tone=("#BFAEFF", "#6A52C8", "#2E2270")):
    s.path(box(x, y, w, h, 3), s.v(*tone))
    s.path(f"M{x + 3:g} {y + 1:g}H{x + w - 3:g}", stroke=WHITE, width=2, opacity=0.6)
    s.path(box(x + 8, y + h, w - 16, 26), s.linear([(0, INK, 0.55), (1, INK, 0)]))


@pic("store/banner-normal", 1672, 208)
def _(s):
    s.path(
        box(0, 0, 1672, 208),
        s.linear([(0, "#0E0B2A"), (0.45, "#2E2270"), (0.8, "#5A3DC8"), (1, "#2E2270")], 0, 0, 1, 0.15),
    )
    s.path("".join(f"M{int(x)} 0V208" for x in range(640, 1672, 64)), stroke="#0E0B2A", width=3, opacity=0.35)
    for x in range(760, 1660, 210):
        s.beam(x, -12, x, 230, 14, 120, "#BFAEFF", 0.7)
        s.ellipse(x, 2, 22, 6, fill=WHITE)
        s.hand_shade(x, 4, 46, "#D9CEFF", 0.9)
    s.bird(600, 108, 3.4, "none", line="#BFAEFF", width=3, opacity=0.22)
    shelf(s, 700, 180, 980)
    for x, k, a in (
        (760, 0.53, 0),
        (868, 0.53, -4),
        (966, 0.53, 0),
        (1062, 0.53, 7),
        (1196, 0.57, 0),
        (1304, 0.53, -6),
        (1412, 0.53, 0),
        (1510, 0.53, 0),
        (1618, 0.53, 5),
    ):
        s.ground(x, 180, 66, 8, 0.6)
        s.packs("normal", [(x, 181 - 145 * k - abs(a) * 0.8, k, a)], 0)
    scrim(s, 0.48, 0.7)
    s.glints([(1228, 38, 18), (790, 50, 12), (1540, 52, 12)])


@pic("store/banner-space", 1672, 208)
def _(s):
    s.path(
        box(0, 0, 1672, 208),
        s.linear([(0, "#0E0B2A"), (0.45, "#2E2270"), (0.8, "#4A34B0"), (1, "#2E2270")], 0, 0, 1, 0.15),
    )
    s.bird(600, 108, 3.4, "none", line="#BFAEFF", width=3, opacity=0.22)
    for x in range(812, 1660, 240):
        s.path(box(x - 112, -20, 224, 200, 8), s.v("#151036", "#2A2166"), stroke="#6A52C8", width=5)
        s.hand_shade(x, 0, 110, "#FFE7A6", 0.5, 110)
    shelf(s, 690, 180, 990)
    for i, g in enumerate("SARBARSAB"):
        filed(s, g, 740 + i * 72 + i // 3 * 24, 106, 0.41, (0, -3, 5)[i % 3])
    for x in (1484, 1580):
        s.hand_shade(x, 106, 70, "#4BE39B", 0.5)
        s.path(box(x - 37, 36, 74, 140, 9), "none", stroke="#A5F7CE", width=4, more='stroke-dasharray="11 9"')
        s.plus(x, 106, 22)
    scrim(s, 0.48, 0.7)
    s.glints([(800, 40, 14), (1180, 34, 18)])


@pic("store/banner-currency", 1672, 208)
def _(s):
    s.hall(132, ("#9B7BFF", "#5A3DE0", "#35D0FF"), None, 9)
    R = s.random
    for x, y, q, k, a in (
        (800, 92, 96, "coin", -20),
        (930, 126, 120, "rp", 14),
        (1068, 74, 92, "headphone", -18),
        (1160, 136, 110, "diamond", 10),
        (1290, 92, 130, "coin", 16),
        (1420, 140, 96, "headphone", 20),
        (1500, 74, 108, "rp", -12),
        (1606, 124, 128, "diamond", -8),
        (700, 150, 62, "diamond", 16),
    ):
        for j in range(4):
            w = R.uniform(60, 130)
            yy = y + R.uniform(-0.35, 0.35) * q
            s.path(
                f"M{x - q * 0.4 - w:g} {yy:g}h{w:g}",
                stroke=s.linear([(0, WHITE, 0), (1, WHITE, 0.7)], x - q * 0.4 - w, 0, x - q * 0.4, 0, True),
                width=R.uniform(2, 5),
            )
        s.ground(x, min(200, y + q * 0.56), q * 0.5, q * 0.09, 0.6)
        s.cur(k, x, y, q, a)
    scrim(s, 0.5, 0.8)
    s.glints([(1200, 92, 16), (1336, 46, 18), (1650, 78, 18), (960, 84, 14)])


def pin(s, x, y, c="pink"):
    l, m, d, n = TONE[c]
    s.ellipse(x + 3, y + 6, 9, fill=INK, opacity=0.4)
    s.ellipse(x, y, 9, fill=s.radial([(0, l), (0.5, m), (1, d)], 0.35, 0.3, 0.8))


@pic("store/banner-helpers", 1672, 208)
def _(s):
    s.path(box(0, 0, 1672, 208), s.linear([(0, "#120E2C"), (0.5, "#2A2560"), (1, "#3A2C7E")], 0, 0, 1, 0.2))
    s.path("".join(f"M{int(x)} 0V208" for x in range(90, 1672, 150)), stroke="#0B0A1C", width=5, opacity=0.55)
    s.path("".join(f"M{int(x)} 0V208" for x in range(94, 1672, 150)), stroke="#8A82D0", width=1.5, opacity=0.4)
    s.path("M0 186H1672", stroke="#0B0A1C", width=30, opacity=0.35)
    for x, c in ((860, "#FF8CBF"), (1240, "#FFE7A6"), (1560, "#9BEBFF")):
        s.hand_shade(x, 60, 320, c, 0.42, 170)
    p = [(x, 16 + 16 * math.sin((x - 600) / 62) ** 2) for x in range(560, 1700, 31)]
    s.path(f"M{exact(p[0])}" + smooth(p), stroke="#0B0A1C", width=3.5)
    for i, (x, y) in enumerate(p[1::2]):
        c = ("#FF8CBF", "#FFE7A6", "#9BEBFF")[i % 3]
        s.hand_shade(x, y + 9, 22, c, 0.8)
        s.ellipse(x, y + 8, 5, 7, fill=mix(c, WHITE, 0.5))
    ch = lambda t: (
        lambda: [
            s.path(f"M-30 {y + 14:g}L0 {y - 12:g}L30 {y + 14:g}", stroke=TONE[t][i], width=12)
            for i, y in ((2, 18), (1, -4), (0, -26))
        ]
    )
    for x, y, k, a, t, f in (
        (800, 118, 0.62, -8, "cyan", lambda: s.icon("people", 0, 0, 110, "#D6F8FF")),
        (1130, 122, 0.62, 6, "green", ch("green")),
        (1462, 118, 0.62, -5, "gold", lambda: s.icon("cards", 0, 0, 110, "#FFF3C8")),
    ):
        with s.at(x, y, k, a):
            s.ticket(t, f)
        pin(s, x - 4, y - 42, "pink")
    for x, k, a, n in ((968, 0.44, 5, "glow"), (1298, 0.46, -5, "flare"), (1620, 0.44, 6, "spark")):
        with s.at(x, 118, k, a):
            s.matter(n)
        pin(s, x, 44, "gold")
    scrim(s, 0.48, 0.75)


@pic("store/news-weekly", 1672, 1016)
def _(s):
    s.hall(700, ("#FF4F9A", "#C43BD0", "#9B7BFF"), (836, 250, 6.4), 7, sky=("#12061E", "#4A1450", "#C43B88", "#1A0A2C"))
    s.beam(836, -30, 836, 1000, 60, 620, "#FFB0D4", 0.8)
    s.confetti(90, (40, 40, 1632, 520), 1.6)
    for who, th, x, y, e, h in (
        ("norriven", "midnight-parade", 266, 574, -1, -9),
        ("tamsaya", "lantern-road", 1416, 570, 1, 9),
        ("dexwyn", "street-bloom", 548, 562, -1, -7),
        ("kitselune", "paper-wings", 1124, 562, 1, 7),
        ("oriandra", "stage-door", 836, 540, 1, 7),
    ):
        s.person(
            who,
            th,
            False,
            x,
            y,
            1.16 if x != 836 else 1.24,
            pose="map",
            hand=e,
            card=h,
            prop="",
            closed=0,
            mouth="grin" if who in ("dexwyn", "oriandra", "tamsaya") else "smile",
            hand_moved=(16, 24),
            breath=0,
            glasses="round" if who == "dexwyn" else "",
        )
    s.path(box(0, 860, 1672, 156), s.linear([(0, "#1A0A2C", 0), (1, "#12061E", 0.8)]))
    s.dust(70, (20, 500, 1650, 1000), ("#FFC9E0", WHITE, "#FFE7A6"), (2, 5), (0.4, 0.9), lambda x, y: y < 760)


@pic("store/news-premium", 1672, 1016)
def _(s):
    s.hall(720, ("#FF8A3A", "#C8502E", "#FF4F9A"), None, 7, sky=("#12061E", "#4A143E", "#A83A3E", "#1A0A1E"))
    s.hand_shade(836, 470, 760, "#FFC94A", 0.85, 560)
    s.beam(836, 640, 836, -140, 190, 420, "#FFF3C8", 0.95)
    s.bird(836, 250, 8.6, "none", line="#FFE7A6", width=5, opacity=0.34)
    s.confetti(110, (60, 30, 1612, 700), 1.8)
    s.ground(836, 980, 620, 60, 0.8)
    for x, k, a in ((330, 1.2, -16), (1342, 1.2, 16), (520, 1.4, -8), (1152, 1.4, 8)):
        s.packs("premium", [(x, 880 - abs(x - 836) * 0.05, k, a)])

    def rise():
        with s.cut("M-300 -500H300V-70H-300Z"), s.at(0, -184, 0.8, 3):
            s.hand_shade(0, 0, 250, "#FFF3C8", 0.9, 290)
            s.card("hanselka", "embers-and-silk", "S", 5)

    with s.at(836, 786, 1.95):
        torn(s, "premium", rise, False)
    with s.at(1110, 500, 1.5, 40):
        with s.cut(
            "M-100 -146H100V-112"
            + "".join(f"L{x:g} {-112 + (i % 2) * 10:g}" for i, x in enumerate(range(80, -101, -20)))
            + "Z"
        ):
            s.foil("premium", 0)
    s.dust(120, (420, 60, 1252, 900), ("#FFF3C8", "#FFE7A6", WHITE), (2, 6))
    s.glints([(1060, 190, 50), (610, 330, 36), (1010, 620, 30), (690, 130, 24)], "#FFF8DC")


@pic("store/news-my-store", 1672, 1016)
def _(s):
    s.path(box(0, 0, 1672, 1016), s.v("#0B0A28", "#231A5C", "#3A2478", "#14102E"))
    s.dust(90, (0, 0, 1672, 300), r=(1, 3))
    x = -10
    while x < 1672:
        w = s.random.uniform(90, 170)
        h = s.random.uniform(420, 640)
        s.path(box(x, 860 - h, w, h), "#151036")
        for u in range(int(x) + 16, int(x + w) - 18, 32):
            for v in range(int(880 - h), 800, 44):
                if s.random.random() < 0.4:
                    s.path(
                        box(u, v, 12, 18),
                        s.random.choice(("#FFD88A", "#FF8CBF", "#8A72E8")),
                        s.random.choice((0.25, 0.6, 0.9)),
                    )
        x += w + 4
    s.path(box(236, 150, 1200, 730, 10), s.v("#4A3A9E", "#2E2270", "#1E1650"))
    s.path("".join(f"M240 {int(y)}H1432" for y in range(190, 880, 36)), stroke="#151036", width=3, opacity=0.6)
    s.hand_shade(836, 560, 760, "#FFC98A", 0.6, 460)
    s.path(box(316, 300, 1040, 512, 10), "#14102E")
    s.path(box(332, 316, 1008, 480, 4), s.linear([(0, "#FFE7A6"), (0.5, "#F0A05A"), (1, "#B8502E")]))
    T = [
        lambda: s.packs("premium", [(-62, -66, 0.44, -8), (62, -66, 0.44, 8), (0, -70, 0.48, 0)], 0),
        lambda: diamonds(s, [(-66, -34, 82, -8), (66, -34, 82, 8), (0, -52, 112, 0)]),
        lambda: heap(s, "headphone", [(-70, -40, 84, -8), (70, -40, 84, 8), (0, -56, 116, 0)]),
        lambda: [s.slab(-76, -4, 38, 4, 11), s.slab(76, -4, 38, 3, 11), s.slab(0, -2, 44, 7, 12)],
        lambda: stones(s, 0.36, 0, -70, 84, 5),
        lambda: tickets(s),
    ]
    for j in range(2):
        for i in range(3):
            x, y = 332 + 336 * i, 316 + 240 * j
            s.hand_shade(x + 168, y + 60, 170, "#FFF8DC", 0.85, 130)
            s.path(box(x, y + 204, 336, 36), s.v("#FFD8A0", "#A85A3A"))
            s.path(f"M{x:g} {y + 206:g}h336", stroke=WHITE, width=3, opacity=0.7)
            s.ellipse(x + 168, y + 6, 44, 8, fill=WHITE)
            s.ground(x + 168, y + 204, 140, 12, 0.45)
            with s.at(x + 168, y + 200, 1.06):
                T[j * 3 + i]()
    for x in (332, 668, 1004, 1340):
        s.path(f"M{x:g} 308V804", stroke="#2B2170", width=17)
        s.path(f"M{x - 5:g} 308V804", stroke="#8A72E8", width=3)
    s.path(box(324, 308, 1024, 496, 6), stroke="#2B2170", width=18)
    s.path(box(314, 298, 1044, 516, 10), stroke="#8A72E8", width=3)
    s.path(poly((520, 316), (620, 316), (380, 796), (332, 796), (332, 690)), WHITE, 0.10)
    s.path(poly((1180, 316), (1210, 316), (970, 796), (940, 796)), WHITE, 0.12)
    n = 14
    w = 1128 / n  # awning
    for i in range(n):
        a = 272 + i * w
        s.path(
            f"M{290 + i * 1092 / n:g} 214L{290 + (i + 1) * 1092 / n:g} 214L{a + w:g} 318Q{a + w / 2:g} 352 {a:g} 318Z",
            s.v("#FF8CBF", "#FF4F9A", "#C41C70") if i % 2 else s.v("#FFFFFF", "#EDE6FF", "#BDB2E6"),
        )
    s.path(box(278, 198, 1116, 22, 6), s.v("#BFAEFF", "#5A3DE0"))
    s.ellipse(836, 128, 74, fill="#14102E", more='stroke="#FF8CBF" stroke-width="7"')
    s.hand_shade(836, 128, 150, "#FF4F9A", 0.55)
    s.bird(836, 128, 1.3, s.v(WHITE, "#FFC9E0", "#FF8CBF"))
    s.path("M836 202V214", stroke="#14102E", width=10)
    s.path(box(0, 872, 1672, 144), s.v("#4A3A9E", "#1E1650", "#0E0B2A"))
    s.path("M0 874H1672", stroke="#BFAEFF", width=3, opacity=0.6)
    s.hand_shade(836, 930, 640, "#FFB06A", 0.75, 62)
    for i in range(26):
        u = s.random.uniform(300, 1340)
        s.path(
            f"M{u:g} {s.random.uniform(890, 1004):g}h{s.random.uniform(30, 130):g}",
            stroke="#FFD8A0",
            width=3,
            opacity=0.35,
        )
    for x in (130, 1542):
        s.path(f"M{x:g} 930V420", stroke="#0B0A1C", width=15)
        s.path(f"M{x - 3:g} 930V420", stroke="#6A5AC8", width=3)
        s.hand_shade(x, 392, 190, "#FFE7A6", 0.9)
        s.path(f"M{x - 26:g} 420L{x - 36:g} 350H{x + 36:g}L{x + 26:g} 420Z", s.v("#FFFFFF", "#FFD88A"))
        s.path(f"M{x - 44:g} 350L{x:g} 322L{x + 44:g} 350Z", "#14102E")
        s.path(f"M{x - 26:g} 930H{x + 26:g}", stroke="#0B0A1C", width=16)
    for x in (262, 1410):
        s.ground(x, 900, 70, 12, 0.6)
        for i in range(9):
            a = math.radians(-160 + i * 17.5)
            s.ellipse(x + 52 * math.cos(a), 800 + 46 * math.sin(a), 24, fill=("#149A6C", "#1DB374", "#2FC98A")[i % 3])
        for i in range(7):
            s.path(
                star(x + s.random.uniform(-56, 56), s.random.uniform(748, 806), 11, 5), ("#FF8CBF", "#FFE7A6")[i % 2]
            )
        s.path(f"M{x - 46:g} 818H{x + 46:g}L{x + 34:g} 898H{x - 34:g}Z", s.v("#FF8A5A", "#9A2F48"))
        s.path(f"M{x - 50:g} 822H{x + 50:g}", stroke="#FFB08A", width=13)


def tickets(s):
    for x, y, t, i, a in (
        (-64, -44, "cyan", "people", -12),
        (64, -44, "green", "up", 10),
        (0, -78, "gold", "cards", -3),
    ):
        with s.at(x, y, 1.5):
            s.mini(t, i, 1, a)


@pic("store/news-voices", 1672, 1016)
def _(s):
    s.path(box(0, 0, 1672, 1016), s.linear([(0, "#0A1030"), (0.5, "#1E2A7A"), (1, "#4A2A9A")], 0, 0, 1, 1))
    for j in range(8):  # foam on the studio wall
        for i in range(12):
            x, y = i * 140, j * 128
            c = "#2A3A96" if (i + j) % 2 else "#1A2266"
            s.path(poly((x, y), (x + 140, y), (x + 70, y + 64)), mix(c, WHITE, 0.10), 0.6)
            s.path(poly((x, y), (x + 70, y + 64), (x, y + 128)), c, 0.6)
            s.path(poly((x + 140, y), (x + 140, y + 128), (x + 70, y + 64)), mix(c, INK, 0.25), 0.6)
            s.path(poly((x, y + 128), (x + 70, y + 64), (x + 140, y + 128)), mix(c, INK, 0.4), 0.6)
    s.path(box(0, 0, 1672, 1016), s.linear([(0, INK, 0.55), (0.5, INK, 0.1), (1, INK, 0.5)], 0, 0, 1, 0))
    s.hand_shade(760, 470, 820, "#35D0FF", 0.6, 560)
    s.hand_shade(1320, 300, 520, "#B06BFF", 0.6)
    s.waves(740, 500, "#9BEBFF", "#B06BFF", 9, 330, 74, -50, 50)
    s.beam(300, -30, 700, 900, 30, 260, "#9BEBFF", 0.5)
    s.beam(1420, -30, 960, 900, 30, 260, "#D9B8FF", 0.5)
    s.person("ilsabet", "first-light", False, 740, 452, 1.62, prop="", pose="", breath=0, closed=2, mouth="sing")
    with s.at(1150, 600, 2.2, -8):
        s.studio_mic()
    for x, y, q, a in (
        (300, 240, 110, -14),
        (1390, 210, 130, 12),
        (210, 560, 76, 10),
        (1520, 470, 84, -10),
        (470, 120, 60, 8),
    ):
        s.icon("note", x, y, q, "#D6F8FF" if x < 800 else "#E6D0FF", a)
    s.path(box(0, 800, 1672, 216), s.linear([(0, "#0A1030", 0), (1, "#0A1030", 0.75)]))
    s.glints([(1290, 380, 40), (420, 360, 26), (1010, 190, 24)])
    s.dust(60, (40, 60, 1632, 980), ("#9BEBFF", WHITE, "#D9B8FF"), (2, 5), (0.4, 0.9), lambda x, y: 480 < x < 1300)


# ---------------------------------------------------------------- pass, messages, accounts
def steps(s, c="#FFC94A"):
    """Lit steps of the season pass."""
    w, h = s.w, s.h
    s.path(box(0, 0, w, h), s.v("#14102E", "#3A2478", "#6A3AA8", "#1A1440"))
    s.dust(30, (0, 0, w, h * 0.5), r=(0.8, 2))
    s.hand_shade(w / 2, h * 0.48, w * 0.56, c, 0.65, h * 0.5)
    s.beam(w / 2, -20, w / 2, h * 0.8, 26, 170, "#FFF3C8", 0.8)
    for i, (y, q) in enumerate(((h * 0.74, 118), (h * 0.83, 162), (h * 0.92, 214))):
        s.path(
            poly((w / 2 - q, y), (w / 2 + q, y), (w / 2 + q + 22, y + 12), (w / 2 - q - 22, y + 12)),
            s.v("#8A72E8", "#5A3DC8"),
        )
        s.path(box(w / 2 - q - 22, y + 12, 2 * q + 44, h * 0.09), s.v("#3A2C8E", "#1A1450"))
        s.path(f"M{w / 2 - q - 22:g} {y + 12:g}H{w / 2 + q + 22:g}", stroke=c, width=8, opacity=0.35)
        s.path(f"M{w / 2 - q - 22:g} {y + 12:g}H{w / 2 + q + 22:g}", stroke="#FFF3C8", width=3)


@pic("pass/tier-10", 400, 376)
def _(s):
    steps(s, "#FF8CBF")
    s.ground(200, 284, 150, 14, 0.6)
    s.packs(
        "premium",
        [(92, 178, 0.6, -14), (308, 178, 0.6, 14), (142, 166, 0.68, -7), (258, 166, 0.68, 7), (200, 164, 0.8, 0)],
    )
    s.glints([(276, 52, 22), (70, 80, 14), (340, 90, 12)])


@pic("pass/tier-20", 400, 376)
def _(s):
    steps(s, "#35D0FF")
    s.ground(200, 284, 130, 14, 0.6)
    s.hand_shade(200, 170, 170, "#9BEBFF", 0.7, 120)
    with s.at(200, 176, 0.98, -8):
        s.ticket("cyan", lambda: big_letter(s, "a"), "a")
    s.glints([(322, 74, 24), (70, 250, 16), (84, 70, 13)])


@pic("pass/tier-30", 400, 376)
def _(s):
    steps(s, "#FFC94A")
    s.ground(200, 290, 180, 16, 0.6)
    for i in range(26):
        x, y = s.random.uniform(14, 386), s.random.uniform(6, 150)
        q = s.random.uniform(5, 13)
        s.path(
            f"M{x:g} {y:g}L{x + q * 1.6:g} {y - q * 4.6:g}",
            stroke=s.linear([(0, "#FFE7A6", 0), (1, "#FFE7A6", 0.9)], x + q * 1.6, y - q * 4.6, x, y, True),
            width=q * 0.4,
        )
        s.path(star(x, y, q, q * 0.46), s.random.choice(("#FFE7A6", "#FFC94A", "#FFF8DC")))
    s.packs("premium", TEN)
    s.glints([(244, 150, 16), (344, 140, 14)])


GROUPS = dict(
    velvet=("saffirene", "rookard", "oriandra"),
    aurora=("ilsabet", "tomavir", "ysenne"),
    lantern=("hanselka", "odalrique", "ottavelle"),
    orchard=("pomelline", "dexwyn", "marizelle"),
    comet=("kitselune", "emeriq", "wrennalie"),
)


@pic("message/poster", 800, 560)
def _(s):
    s.hall(372, ("#FF4F9A", "#9B7BFF", "#35D0FF"), (400, 150, 4.9), 9)
    s.confetti(70, (20, 30, 780, 300), 1)
    for i, (g, p) in enumerate(GROUPS.items()):
        x = 84 + i * 158
        a, b = GROUP[g]["rim"]
        s.hand_shade(x, 292, 96, a, 0.75, 120)
        s.beam(x, 0, x, 420, 8, 80, a, 0.6)
        for d in (-1, 1):
            s.person(p[1 if d < 0 else 2], THEMES[g][0], False, x + d * 42, 276, 0.27, prop="", pose="", breath=0)
        s.person(
            p[0],
            THEMES[g][0],
            False,
            x,
            300,
            0.34,
            pose="wave" if i in (1, 3) else "peace" if i == 4 else "heart" if i == 0 else "",
            hand=1 if i < 2 else -1,
            prop="" if i != 2 else "mic",
            breath=0,
            closed=0,
            mouth="grin",
        )
    s.path(box(0, 396, 800, 90), s.v("#5A3DC8", "#1E1650", "#14102E"))
    s.path("M0 397H800", stroke=s.linear([(0, "#FF4F9A"), (0.5, WHITE), (1, "#35D0FF")], 0, 0, 800, 0, True), width=4)
    for i, g in enumerate(GROUPS):
        s.emblem(g, 84 + i * 158, 411, 20, GROUP[g]["colour"])
    s.crowd(466, 1.25, 2, 0.62)


@pic("exit-zh", 480, 200)
def _(s):
    s.path(box(0, 0, 480, 200), s.v("#0B0A28", "#1E1850", "#2A1C58"))
    s.path("".join(f"M0 {int(y)}H480" for y in range(12, 200, 13)), stroke="#0A0820", width=2, opacity=0.7)
    s.path(
        "".join(f"M{int(x + (j % 2) * 14)} {int(j * 13)}v12" for j in range(16) for x in range(0, 480, 28)),
        stroke="#0A0820",
        width=2,
        opacity=0.5,
    )
    s.path(box(150, 8, 180, 200, 4), "#0A0820")
    s.path(box(158, 16, 164, 190), s.v("#FFE7A6", "#FF9A6A", "#C43B70"))
    s.hand_shade(240, 90, 250, "#FFB06A", 0.75, 150)
    s.path(poly((158, 16), (104, 30), (104, 200), (158, 200)), s.v("#5A2A6A", "#2A1240"), stroke="#0A0820", width=3)
    for x in (64, 416):
        s.path(f"M{x - 10:g} 12H{x + 10:g}L{x + 17:g} 28H{x - 17:g}Z", "#14102E")
        s.hand_shade(x, 34, 66, "#FFE7A6", 0.9)
        s.ellipse(x, 29, 12, 4, fill=WHITE)
        s.beam(x, 28, x, 220, 12, 70, "#FFE7A6", 0.5)
    for who, x, y, e in (
        ("wrennalie", 58, 104, -1),
        ("dexwyn", 424, 104, 1),
        ("rookard", 150, 98, -1),
        ("hanselka", 332, 98, 1),
        ("ysenne", 241, 92, 1),
    ):
        s.person(
            who,
            "rehearsal-room",
            False,
            x,
            y,
            0.35 if x != 241 else 0.37,
            pose="wave",
            prop="",
            hand=e,
            hand_moved=(-8, -92),
            closed=0,
            mouth="grin",
            breath=0,
        )
    s.path(box(0, 160, 480, 40), s.linear([(0, "#0B0A28", 0), (1, "#0B0A28", 0.7)]))
    s.dust(16, (10, 8, 470, 60), ("#FFE7A6",), (0.8, 1.8))


also("exit-en", 480, 200, "exit-zh")


@pic("account-gift", 480, 270)
def _(s):
    s.hall(176, ("#FF4F9A", "#9B7BFF", "#35D0FF"), (240, 66, 2.5), 7)
    s.hand_shade(240, 150, 200, "#FFC9E0", 0.7, 130)
    for x, t, a, k in (
        (112, "cyan", -15, 1.5),
        (366, "gold", 15, 1.5),
        (150, "violet", -6, 1.7),
        (330, "green", 7, 1.7),
    ):
        leaf(s, x, 166, t, a, k)
    with s.at(240, 236, 0.92):
        s.gift()
    diamonds(s, [(120, 214, 56, -10), (168, 232, 42, 12), (354, 216, 60, 10), (312, 236, 40, -8), (398, 236, 36, 14)])
    s.confetti(30, (20, 20, 460, 130), 0.8)
    s.glints([(328, 66, 20), (136, 86, 14), (378, 190, 12)])


also("account-gift_koKR", 480, 270, "account-gift")
also("account-gift_enUS", 480, 270, "account-gift")


@pic("account-joined", 400, 225)
def _(s):
    s.hall(158, ("#FF4F9A", "#FF8A5A", "#FFC94A"), None, 5, sky=("#1A0620", "#6A1450", "#D84A6A", "#240A26"))
    s.hand_shade(200, 100, 230, "#FFC94A", 0.8, 130)
    s.beam(200, 130, 200, -40, 46, 130, "#FFF3C8", 0.95)
    with s.at(206, 210, 0.78):
        s.gift(True)
    for x, y, q, a in (
        (200, 88, 56, 0),
        (150, 62, 42, -18),
        (256, 58, 44, 16),
        (106, 92, 34, -26),
        (302, 90, 36, 24),
        (204, 32, 36, 6),
        (126, 30, 24, -14),
        (286, 24, 26, 20),
        (66, 52, 22, -20),
        (342, 46, 24, 18),
    ):
        s.cur("diamond", x, y, q, a)
    s.confetti(34, (14, 10, 386, 150), 0.7)
    s.glints([(226, 66, 15), (168, 44, 11), (316, 74, 11)])


@pic("images/store/card-packs-en", 912, 200)
def _(s):
    s.path(
        box(0, 0, 912, 200),
        s.linear([(0, "#2A0E4A"), (0.35, "#8E2AA8"), (0.65, "#FF4F9A"), (1, "#3A2AA8")], 0, 0, 1, 0.25),
    )
    s.hand_shade(456, 120, 520, "#FFE7A6", 0.6, 130)
    streaks(s, 0, 9)
    s.confetti(50, (10, 6, 902, 80), 0.8)
    for i, (who, kind) in enumerate(
        (
            ("kitselune", "normal"),
            ("dexwyn", "group"),
            ("ilsabet", "premium"),
            ("oriandra", "special"),
            ("hanselka", "year"),
        )
    ):
        x = 96 + i * 180
        g = WHO[who]["group"]

        def bust():
            with s.cut("M-150 -260H150V-40H-150Z"):
                s.person(
                    who,
                    THEMES[g][0],
                    False,
                    0,
                    -142,
                    0.47,
                    pose="",
                    prop="",
                    closed=0,
                    mouth="grin",
                    breath=0,
                    film=0,
                    glasses="round" if who == "dexwyn" else "",
                )

        with s.at(x, 180, 0.84, (-3, 2, 0, -2, 3)[i]):
            torn(s, kind, bust, False)
    s.glints([(196, 40, 14), (546, 36, 18), (724, 48, 12)], "#FFF3C8")


for _l in ("ja", "zh-tw"):
    also("images/store/card-packs-" + _l, 912, 200, "images/store/card-packs-en")


@pic("images/emblems/kestrava", 96, 96)
def _(s):
    s.ellipse(48, 48, 46, fill=s.linear([(0, "#FF4F9A"), (0.5, "#9B7BFF"), (1, "#35D0FF")], 0, 0, 1, 0.4))
    s.ellipse(48, 48, 41, fill=s.v("#2E2A62", "#14122B"))
    s.hand_shade(48, 48, 40, "#9B7BFF", 0.4)
    s.bird(48, 49, 0.76, s.linear([(0, "#FF4F9A"), (0.5, "#C9B6FF"), (1, "#35D0FF")], 15, 0, 81, 0, True))


# ---------------------------------------------------------------- run
def run(only):
    n = 0
    for name, (w, h, f) in LIST.items():
        if only and not any(name.startswith(o) for o in only):
            continue
        s = Goods(name, w, h)
        f(s)
        p = f"{DRAWINGS}/{name}.svg"
        os.makedirs(os.path.dirname(p), exist_ok=True)
        open(p, "w").write(s.svg())
        n += 1
    with open(RECIPES + "/goods.csv", "w", newline="") as f:
        o = csv.writer(f, lineterminator="\n")
        o.writerow("name width height source crop mask".split())
        o.writerows(sorted(ROWS))
    print(n, "pictures,", len(ROWS), "names")


if __name__ == "__main__":
    run(sys.argv[1:])
