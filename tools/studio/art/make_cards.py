#!/usr/bin/env python3
"""Draws the pictures of cards, artists, songs and live themes, and writes recipes/cards.csv.

python3 make_cards.py                    everything
python3 make_cards.py live song          only these families
python3 make_cards.py --one live/drifting-ice-norriven mouth=grin > picture.svg
                                         one picture; the words change the artist (see artists/look.py)
python3 make_cards.py --one live-scene/northern-stage > picture.svg
                                         the place of a live theme without people, undimmed (for films)
"""
import csv
import glob
import math
import os
import random
import re
import sys
from concurrent.futures import ProcessPoolExecutor

sys.dont_write_bytecode = True
import stars
from artists.cast import CAST, file_name, members
from artists.groups import EMBLEM, GROUP
from artists.wardrobe import dressed
from card_frames import CardFrame
from compact import COMMANDS, packed
from edge import outline
from figure.portrait import Portrait
from folders import DRAWINGS, RECIPES, TABLES
from pen import CARD_H, CARD_W, COLOUR, brightness, channels, lighter, mix, smooth, spline, star, xy
from places import H, NIGHT, W, Place, deeper
from scenery.homes import Home
from scenery.jackets import SONGS
from scenery.scenery import Scenery


ARTIST = {file_name(p): p for p in CAST}

# live theme: group, clothes, light from the left and the right, tint of everything lit, colour of the shadows
LIVE = {
    "northern-stage": ("aurora", "first-light", "#4BE3C0", "#7FE6FF", "#E2FFF4", "#2A2F86"),
    "drifting-ice": ("aurora", "snowfield-radio", "#FF9AD0", "#B06BFF", "#FFE0F4", "#3A2A96"),
    "nine-lights": ("aurora", "midnight-parade", "#35D0FF", "#BFF0FF", "#D8F2FF", "#0E2A7A"),
    "neon-rain": ("orchard", "street-bloom", "#FF4F9A", "#35D0FF", "#FFD6F0", "#3A1470"),
    "rooftop-picnic": ("orchard", "juice-bar", "#FFE27A", "#FF7AA8", "#FFF0D0", "#7A2A6A"),
    "curtain-rise": ("velvet", "static-hearts", "#FFC8A8", "#FF5D7D", "#FFEADC", "#4A0A26"),
    "between-channels": ("velvet", "stage-door", "#6FA8FF", "#FF5D7D", "#DCE6FF", "#2A1E6A"),
    "letters-in-flight": ("comet", "paper-wings", "#FFD8A0", "#FF9A7A", "#FFF0DC", "#5A4AB8"),
    "desk-lamp-sky": ("comet", "map-makers", "#FFD08A", "#5C8BFF", "#FFEBC8", "#1F2F96"),
    "floating-lights": ("lantern", "lantern-road", "#FFC94A", "#FF7A4A", "#FFE9C0", "#4A1A4A"),
    "thirteen-bridges": ("lantern", "river-market", "#FFE0A0", "#3FD0C0", "#FFF4E0", "#2C2C70"),
    "midnight-sparks": ("lantern", "embers-and-silk", "#FF8A3A", "#FFD08A", "#FFE0C0", "#3A102A"),
}
# what the artists of a live theme do, one after the other
SING, HIGH, CALL = (
    dict(prop="mic", mouth="sing", closed=2),
    dict(prop="mic", mouth="sing"),
    dict(prop="mic", mouth="open"),
)


def hand(kind, mouth="smile", **more):
    return dict(pose=kind, mouth=mouth, hand_moved=(-24 if kind == "lamp" else -14, 0), **more)


ACTS = {
    "northern-stage": (
        SING,
        hand("wave", "open"),
        HIGH,
        hand("point", "open", prop="headset"),
        hand("heart"),
        CALL,
        hand("ear", "soft", closed=1),
    ),
    "drifting-ice": (
        HIGH,
        SING,
        hand("peace", "grin"),
        CALL,
        hand("ear", "soft", closed=1),
        hand("wave", "grin"),
        SING,
    ),
    "nine-lights": (
        hand("point", "open", prop="headset"),
        HIGH,
        SING,
        hand("salute", "soft"),
        CALL,
        hand("point", "smile"),
        HIGH,
    ),
    "neon-rain": (
        HIGH,
        dict(prop="guitar", mouth="grin", hand=-1),
        hand("peace", "smile", wink=1),
        SING,
        hand("heart", "grin"),
    ),
    "rooftop-picnic": (
        hand("glass", "grin"),
        hand("fruit", "smile"),
        SING,
        hand("glass", "open"),
        hand("peace", "smile", closed=1),
    ),
    "curtain-rise": (dict(mouth="cool"), hand("point", "smirk"), dict(prop="mic", mouth="soft"), hand("heart", "soft")),
    "between-channels": (
        hand("aim", "smirk", wink=1),
        dict(prop="guitar", mouth="smirk", wink=-1, hand=-1),
        dict(prop="mic", mouth="grin", wink=1),
        hand("point", "smile", wink=-1),
    ),
    "letters-in-flight": (hand("letter", "smile"), SING, hand("letter", "open")),
    "desk-lamp-sky": (hand("pen", "grin"), hand("heart", "open"), hand("map", "soft")),
    "floating-lights": (
        hand("lamp", "soft", closed=2),
        hand("lamp", "smile"),
        HIGH,
        hand("lamp", "soft"),
        SING,
        dict(mouth="smile"),
    ),
    "thirteen-bridges": (
        HIGH,
        hand("wave", "open"),
        hand("ear", "soft", closed=1),
        CALL,
        SING,
        hand("point", "open", prop="headset"),
    ),
    "midnight-sparks": (hand("point", "grin"), SING, hand("peace", "open"), CALL, hand("heart", "smile"), HIGH),
}


# ---------------------------------------------------------------- the artist in the light of a stage
def lit(tint, shade):
    """Colours as they look under coloured light: bright ones take the tint, dark ones sink into the shade."""
    t = [v / 255 for v in channels(tint)]

    def change(m):
        c = channels(m[0])
        l = brightness(m[0])
        c = [v * (0.45 + 0.55 * k) for v, k in zip(c, t)]
        a = 0.24 * (1 - l) ** 1.5
        return "#%02X%02X%02X" % tuple(min(255, round(v + (w - v) * a)) for v, w in zip(c, channels(shade)))

    return change


class Live:
    """One artist in one live theme: the figure, its edge, and the light around it."""

    def __init__(self, name, **over):
        self.theme = next(t for t in LIVE if name.startswith(t + "-"))
        self.who = name[len(self.theme) + 1 :]
        self.group, wear, self.left, self.right, self.tint, self.shade = LIVE[self.theme]
        cast = members(self.group)
        self.i = [file_name(p) for p in cast].index(self.who)
        p = dressed(cast[self.i], wear)
        for k in ("pose", "prop", "closed", "wink", "hand", "hand_moved", "breath"):
            p.pop(k, None)
        if p.get("glasses") == "dark":
            p.pop("glasses")
        act = ACTS[self.theme]
        p.update(act[self.i % len(act)])
        p.setdefault("hand", 1 if p.get("turn", 0) > 0 else -1)
        p.update(FIX.get(name, {}))
        p.update(over)
        p.update(
            id="v" + self.who[:4], who=p["who"], rim=(self.left, self.right), breath=self.theme == "northern-stage"
        )
        a = Portrait(p).draw(False)
        change = lit(self.tint, self.shade)
        self.definitions = [COLOUR.sub(change, t) for t in a.definitions]
        lit_up = lambda parts: COLOUR.sub(change, "".join(parts))
        hands = {i for part in a.arms for i in part}
        self.figure = lit_up(t for i, t in enumerate(a.elements) if i not in hands)
        self.arms = lit_up([a.elements[0], *(a.elements[i] for i in sorted(hands)), "</g>"])
        p["breath"] = 0
        bare = Portrait(p).draw(False) if self.theme == "northern-stage" else a
        self.edge = outline(
            '<svg xmlns="http://www.w3.org/2000/svg" stroke-linecap="round" stroke-linejoin="round" '
            f'width="452" height="636"><defs>{"".join(bare.definitions)}</defs>{"".join(bare.elements)}</svg>',
            0.8,
        )

    def halo(self, a=1):
        """Light that comes round the figure from behind."""
        return "".join(
            f'<path d="{self.edge}" stroke="{self.left if w > 30 else self.right}" stroke-width="{w}" '
            f'opacity="{o * a:.3f}"/>'
            for w, o in (
                (76, 0.016),
                (67, 0.018),
                (58, 0.02),
                (50, 0.022),
                (42, 0.025),
                (35, 0.028),
                (28, 0.03),
                (21, 0.034),
                (15, 0.04),
                (9, 0.055),
                (4, 0.1),
            )
        )

    def person(self):
        """The figure with a warm and a cold side and a dark foot; hands speak, so they stay in the light."""
        l = '<linearGradient id="%s" x1="%g" y1="%g" x2="%g" y2="%g" gradientUnits="userSpaceOnUse">%s</linearGradient>'
        st = '<stop offset="%g" stop-color="%s" stop-opacity="%g"/>'
        defs = "".join(self.definitions) + f'<clipPath id="EDGE"><path d="{self.edge}"/></clipPath>'
        defs += l % (
            "SIDE",
            70,
            0,
            392,
            90,
            st % (0, self.left, 0.46)
            + st % (0.30, self.left, 0.0)
            + st % (0.66, self.shade, 0)
            + st % (1, self.shade, 0.5),
        ) + l % ("FOOT", 0, 440, 0, 636, st % (0, self.shade, 0) + st % (1, deeper(self.shade, 0.25), 0.52))
        return (
            defs,
            self.figure
            + '<g clip-path="url(#EDGE)"><rect width="452" height="636" fill="url(#SIDE)"/></g>'
            + self.arms
            + '<rect y="380" width="452" height="256" fill="url(#FOOT)" clip-path="url(#EDGE)"/>',
        )


FIX = {}  # live pictures that need a hand of their own


def used(defs, body):
    """Only the gradients and clips that something refers to."""
    parts = re.findall(
        r'<(linearGradient|radialGradient|clipPath|g|filter)( id="(\w+)".*?)</\1>'
        "(?=<(?:linearG|radialG|clipP|g id|filter)|$)",
        defs,
        re.S,
    )
    if sum(len(k) * 2 + len(t) + 4 for k, t, i in parts) != len(defs):
        return defs
    need, todo = set(), body
    while todo:
        new = set(re.findall(r'(?:url\(|href=")#(\w+)', todo)) - need
        need |= new
        todo = "".join(t for k, t, i in parts if i in new)
    return "".join(f"<{k}{t}</{k}>" for k, t, i in parts if i in need)


def svg(w, h, defs, body):
    defs = used(defs, body)
    return packed(
        f'<svg xmlns="http://www.w3.org/2000/svg" width="{w}" height="{h}" viewBox="0 '
        f'0 {w} {h}"><defs>{defs}</defs>{body}</svg>'
    )


def near(place, x0, x1):
    """The parts of a place that can be seen between x0 and x1."""
    user = {m[1] for t in place.definitions for m in re.finditer(r'id="(\w+)"[^>]*userSpaceOnUse', t)}
    out = []
    depth = 0
    for t in place.elements:
        depth += t.startswith("<g") - t.startswith("</g")
        m = re.match(r'<path d="([^"]+)"', t)
        if depth or not m or "transform" in t:
            out.append(t)
            continue
        w = float((re.search(r'stroke-width="([\d.]+)"', t) or (0, 0))[1]) / 2 + 1
        parts = re.findall(r"M[^M]+", m[1])
        keep = [d for d in parts if seen(d, x0 - w, x1 + w)]
        if not keep:
            continue
        free = len(parts) > 1 and all(u in user for u in re.findall(r"url\(#(\w+)", t))
        out.append(t.replace(m[1], "".join(keep)) if free else t)
    return "".join(out)


def seen(d, x0, x1):
    t = COMMANDS.findall(d)
    i = 0
    x = 0
    xs = []
    k = "M"
    while i < len(t):
        if t[i].isalpha():
            k = t[i]
            i += 1
        if k in "zZ":
            continue
        n = dict(M=2, L=2, H=1, V=1, C=6, S=4, Q=4, T=2)[k.upper()]
        a = [float(v) for v in t[i : i + n]]
        i += n
        if k in "vV":
            continue
        a = [v + (x if k.islower() else 0) for v in a[::2]]
        xs += a
        x = a[-1]
    return max(xs) >= x0 and min(xs) <= x1


def film(c):
    """The edges of a film strip, left and right, with light behind the holes."""
    o = ""
    for m in (1, -1):
        X = lambda x: x if m > 0 else CARD_W - x
        o += (
            f'<path d="M{X(0):g} 0H{X(31):g}V636H{X(0):g}Z" fill="{mix("#0A0716", c, 0.06)}" opacity=".94"/>'
            + f'<path d="M{X(15):g} 7V636" stroke="{mix(c, "#FFFFFF", 0.25)}" stroke-width="12" '
            f'stroke-dasharray="7 24.6" opacity=".9"/><path d="M{X(15):g} 7'
            'V636" stroke="#FFFFFF" stroke-width="5" stroke-dasharray="7 24.6" opacity=".75"/>'
        )
        o += (
            f'<path d="M{X(32):g} 0V636" stroke="{mix(c, "#FFFFFF", 0.4)}" stroke-width="2.4" opacity=".9"/>'
            f'<path d="M{X(35):g} 0V636" stroke="{c}" stroke-width="9" opacity=".22"/>'
        )
        o += (
            "<path "
            f'd="{"".join(f"M{X(2.5) if m > 0 else X(8.5):g} {y}l6 4l-6 4z" for y in range(108, 636, 158))}" '
            f'fill="{c}" opacity=".8"/>'
        )
    return o


def live(name, **over):
    a = Live(name, **over)
    p = Place(a.theme, a.group)
    defs, person = a.person()
    flip = a.i % 2
    x0 = (
        682 if a.theme == "curtain-rise" else (682, 2, 594, 90)[(a.i + a.i // 4) % 4]
    )  # another corner of the place for each, every second one mirrored
    back = '<g transform="translate(%g -2)%s">%s</g>' % (
        (452 + x0, " scale(-1 1)", near(p, x0, x0 + 452)) if flip else (-x0, "", near(p, x0, x0 + 452))
    )
    r = random.Random(name)
    dots = "".join(
        f"M{int(r.choice((r.uniform(44, 120), r.uniform(332, 408))))} {int(r.uniform(300, 620))}h0" for i in range(12)
    )
    front = (
        f'<path d="{dots}" stroke="{a.left}" stroke-width="12" opacity=".2"/>'
        f'<path d="{dots}" stroke="#FFFFFF" stroke-width="4" opacity=".85"/>'
    )
    return svg(CARD_W, CARD_H, "".join(p.definitions) + defs, back + a.halo() + person + front + film(a.left))


def live_cut(name, **over):
    defs, person = Live(name, **over).person()
    return svg(CARD_W, CARD_H, defs, person)


def live_wide(name, **over):
    a = Live(name, **over)
    p = Place(a.theme, a.group)
    defs, person = a.person()
    p.quiet(0.66, 0.08, deeper(a.shade, 0.3))
    p.vignette(0.34)
    return svg(
        W,
        H,
        "".join(p.definitions) + defs,
        "".join(p.elements) + f'<g transform="translate(690 4)">{a.halo(1.1) + person}</g>',
    )


# ---------------------------------------------------------------- places without anybody
SONG = {"quiet": "quiet-festival"}


def song(name):
    return Place(SONG.get(name, name), next(q[2] for q in SONGS if q[0] == name)).svg()


def backdrop(name):
    return Place(name, "aurora").svg()


def hidden(group):
    return Place("hidden-" + group, group).svg()


def live_scene(theme):
    return Place(theme, LIVE[theme][0]).svg()


def collection(group):
    """The home of a group: its mark large at the right, night at the left, where the text stands."""
    a = Home(group)
    g = GROUP[group]
    c = lighter(g["colour"], 0.35)
    ink = deeper(g["skies"][0][0], 0.45)
    mark = EMBLEM[group]
    body = (
        f'<g transform="scale(.5634)">{"".join(a.elements)}</g>'
        '<rect width="640" height="361" '
        f'fill="{a.linear([(0, ink, 0.96), (0.42, ink, 0.82), (0.74, ink, 0.28), (1, ink, 0.38)], 0, 0, 1, 0)}"/>'
    )
    body += (
        '<g transform="translate(492 178)"><circle r="150" '
        f'fill="{a.radial([(0, g["colour"], 0.5), (1, g["colour"], 0)])}"/>'
        f'<circle r="108" fill="{ink}" opacity=".62"/><circle r="108" stroke="{c}" stroke-width="3"/>'
        f'<circle r="118" stroke="{c}" stroke-width="1.2" opacity=".6"/>'
        f'<g transform="scale(3.5)" opacity=".25">{mark.replace("currentColor", g["second"])}</g>'
        f'<g transform="scale(3.3)">{mark.replace("currentColor", lighter(g["colour"], 0.5))}</g></g>'
    )
    return svg(640, 360, "".join(a.definitions), body)


def ground(kind):
    """A place far out of focus: only its colours and lights are left."""
    g = GROUP.get(kind, GROUP["lantern"])
    s = Scenery("g" + kind, g["rim"])
    r = s.random
    sky = lambda *c: s.add(
        f'<rect width="452" height="636" fill="{s.linear([(i / (len(c) - 1), q) for i, q in enumerate(c)])}"/>'
    )

    def soft(d, c, w, a):  # a line without edges
        for k in (1, 0.8, 0.62, 0.46, 0.32, 0.2):
            s.path(d, stroke=c, width=round(w * k), opacity=a)

    def spots(n, colours, q0, q1, a, box=(0, 0, 452, 636)):
        for i in range(n):
            x, y, q = r.uniform(box[0], box[2]), r.uniform(box[1], box[3]), r.uniform(q0, q1)
            c = colours[i % len(colours)]
            s.ellipse(x, y, q, fill=s.radial([(0, c, a), (0.8, c, a * 0.8), (1, c, 0)]))

    if kind == "aurora":
        sky("#0A1242", "#1F3A96", "#2F86B8", "#A8DCEC")
        for y, c in ((150, "#8C6BFF"), (260, "#4BE3C0"), (360, "#35D0FF")):
            soft(
                f"M-60 {y}C80 {y - 70} 160 {y + 60} 260 {y}S420 {y - 70} 520 {y}",
                c,
                150,
                0.09,
            )
        spots(9, ("#FFFFFF",), 12, 22, 0.5, (20, 20, 430, 170))
        soft("M-60 600H520", "#FFFFFF", 150, 0.1)
    if kind == "orchard":
        sky("#2A1050", "#8A1F82", "#F0569A", "#FFA08A")
        soft("M226 70C350 70 380 170 380 226S330 380 226 380S72 320 72 226S110 70 226 70", "#FF8AC0", 74, 0.12)
        spots(26, ("#C6F24A", "#FFD84A", "#FF8AC0", "#FFFFFF"), 10, 30, 0.5, (0, 380, 452, 620))
        spots(9, ("#FFE9A0",), 12, 20, 0.6, (0, 10, 452, 90))
    if kind == "velvet":
        sky("#1A0614", "#7A1434", "#C83A56")
        for x in range(-10, 470, 62):
            soft(f"M{x} -60C{x + 20} 200 {x - 14} 420 {x + 6} 700", NIGHT, 40, 0.08)
            soft(f"M{x + 30} -60C{x + 50} 200 {x + 16} 420 {x + 36} 700", "#FF8A96", 30, 0.06)
        s.ellipse(226, 230, 210, 330, s.radial([(0, "#FFE0E4", 0.62), (1, "#FFB0BC", 0)]))
    if kind == "comet":
        sky("#1F2F8A", "#5A78E8", "#FFB898", "#FFE6C8")
        spots(11, ("#FFFFFF", "#E8EEFF", "#FFE3D0"), 50, 96, 0.5, (0, 60, 452, 420))
        soft("M500 20L230 190", "#FFE9C4", 60, 0.14)
        soft("M-60 560C80 500 200 600 300 540S430 520 520 560", "#FF9A6A", 130, 0.13)
        soft("M-60 650C80 590 260 660 520 620", "#3F5AD0", 130, 0.16)
    if kind == "lantern":
        sky("#160E38", "#5A2052", "#C8543E", "#FFB070")
        for x, y, q in (
            (50, 110, 34),
            (150, 60, 24),
            (250, 110, 28),
            (350, 54, 26),
            (420, 130, 36),
            (30, 290, 24),
            (424, 300, 26),
            (90, 420, 22),
            (366, 430, 24),
            (40, 560, 32),
            (180, 540, 22),
            (300, 570, 26),
            (420, 560, 34),
        ):
            s.ellipse(
                x,
                y,
                q * 2.6,
                fill=s.radial(
                    [(0, "#FFE0A0", 0.95), (0.32, "#FFB84A", 0.7), (0.42, "#FF8A3A", 0.3), (1, "#FF7A2E", 0)]
                ),
            )
    if kind == "rehearsal":
        sky("#8A90D0", "#C8D0F4", "#A8A0D8")
        for x in (20, 150, 290, 420):
            soft(f"M{x + 60} -40L{x} 420", "#FFFFFF", 56, 0.08)
        soft("M-60 330H520", "#C89A6A", 26, 0.2)
        s.add(f'<rect y="424" width="452" height="212" fill="{s.linear([(0, "#D8A070"), (1, "#7A4A4A")])}"/>')
        for x in range(-150, 640, 76):
            soft(f"M{int(226 + (x - 226) * 0.5)} 424L{x} 660", "#5A3040", 9, 0.05)
        soft("M-60 424H520", "#F0D0B0", 30, 0.12)
        s.ellipse(226, 520, 190, 50, s.radial([(0, "#FFF0DC", 0.6), (1, "#FFF0DC", 0)]))
        spots(6, ("#FFFFFF",), 16, 30, 0.5, (30, 20, 420, 120))
    if kind == "limited":
        sky("#060A2E", "#14206A", "#2A2A86", "#0E1248")
        s.ellipse(226, 240, 260, 320, s.radial([(0, "#6A7AE8", 0.5), (1, "#6A7AE8", 0)]))
        soft("M-60 560C120 470 300 560 520 380", "#FFC94A", 120, 0.05)
        soft("M-60 130C120 60 330 140 520 20", "#FFC94A", 90, 0.04)
        spots(20, ("#FFC94A", "#FFE9A0"), 8, 26, 0.34)
        s.spray(170, 2.2, "#FFE9A0", 0.75, (0, 0, 452, 636))
        s.spray(50, 4, "#FFD36A", 0.8, (0, 0, 452, 636))
        for i in range(12):
            s.path(star(r.uniform(16, 436), r.uniform(16, 620), r.uniform(7, 15), 1.6, 4), "#FFF6D8", 0.95)
    return svg(CARD_W, CARD_H, "".join(s.definitions), "".join(s.elements))


# ---------------------------------------------------------------- frames and light over cards
def frame(name):
    sheet = CardFrame(name).draw()
    return svg(sheet.width, sheet.height, "".join(sheet.definitions), "".join(sheet.elements))


def glow(name):
    """Gold dust on its way up: an eighth of the way from grain to grain a picture, so that 8 runs into 1."""
    r = random.Random(7)
    step, part = 70, (int(name) - 1) / 8
    big, small, wide = "", "", ""
    glints = []
    for i in range(46):
        side, x0, sway, y0, q = (
            r.choice((-1, 1)),
            abs(r.gauss(0, 15)) + 5,
            r.uniform(2, 7),
            r.uniform(0, step),
            r.random(),
        )
        twist = r.uniform(0, 6.28)
        for j in range(-1, 6):
            y = y0 + (j - part) * step
            x = x0 + sway * math.sin(2 * math.pi * y / step + twist)
            fade = min(1, (350 - y) / 70, (y + 10) / 90)
            if j < 5 and i % 3 == 0 and q > 0.55 and fade > 0.3:
                glints.append((129 + side * (129 - x), y, (3 + 6 * q) * fade))
            if fade <= 0.12 or not -6 < y < 356:
                continue
            d = f"M{129 + side * (129 - x):.1f} {y:.1f}h0"
            if q > 0.8:
                big += d
            elif fade > 0.5:
                small += d
            else:
                wide += d
    o = "".join(f'<rect x="{x}" width="42" height="350" fill="url(#{i})"/>' for x, i in ((0, "GL"), (216, "GR")))
    stops = (
        lambda a, b: f'<stop offset="0" stop-color="#FFC94A" stop-opacity="{a:g}"/>'
        f'<stop offset="1" stop-color="#FFC94A" stop-opacity="{b:g}"/>'
    )
    defs = (
        f'<linearGradient id="GL">{stops(0.30, 0)}</linearGradient><linearGradient id="GR">{stops(0, 0.30)}'
        "</linearGradient>"
    )
    o += (
        f'<path d="{big}" stroke="#FFB03A" stroke-width="11" opacity=".16"/>'
        f'<path d="{big + small}" stroke="#FFC94A" stroke-width="6.5" opacity=".28"/><path d="{big}" stroke="#FFE9'
        f'A0" stroke-width="3.6"/><path d="{small}" stroke="#FFDF8A" stroke-width="2.2" opacity=".95"/>'
        f'<path d="{wide}" stroke="#FFC94A" stroke-width="1.6" opacity=".6"/>'
    )
    o += f'<path d="{"".join(star(x, y, q, q * 0.18, 4) for x, y, q in glints)}" fill="#FFF8E0"/>'
    return svg(258, 350, defs, o)


# ---------------------------------------------------------------- empty places
def silhouette(who):
    p = dict(ARTIST[who])
    p.update(prop="", pose="", id="s" + who[:4], who=p["id"])
    a = Portrait(p).draw(False)
    return outline(
        '<svg xmlns="http://www.w3.org/2000/svg" stroke-linecap="round" stroke-linejoin="round" width="452" '
        f'height="636"><defs>{"".join(a.definitions)}</defs>{"".join(a.elements)}</svg>',
        1.1,
        1500,
    )


def seat(who):
    """Where the card of an artist will lie: dusk, a dashed edge, the mark of the group, a dark head."""
    k = ARTIST[who]["group"]
    a = GROUP[k]["colour"]
    d = silhouette(who)
    defs = (
        '<linearGradient id="BG" x2="0" y2="1"><stop offset="0" stop-color="#35306E"/>'
        '<stop offset="1" stop-color="#1A1838"/></linearGradient><linearGradient id="HE" x2="0" y2="1">'
        '<stop offset="0" stop-color="#1C1844"/><stop offset="1" stop-color="#110E2C"/></linearGradient>'
        '<clipPath id="CA"><rect x="6" y="6" width="440" height="624" rx="20"/></clipPath>'
    )
    body = (
        '<rect x="5" y="5" width="442" height="626" rx="22" fill="url(#BG)"/><g clip-path="url(#CA)">'
        f'<path d="{d}" stroke="{a}" stroke-width="16" opacity=".10"/><path d="{d}" fill="url(#HE)"/>'
        f'<path d="{d}" stroke="{mix("#5B56A8", a, 0.25)}" stroke-width="3.4" opacity=".55"/></g>'
    )
    body += (
        '<g transform="translate(226 250) scale(5)" opacity=".25">%s</g>'
        '<rect x="5" y="5" width="442" height="626" rx="22" stroke="#6'
        'A64B8" stroke-width="5" stroke-dasharray="17 14"/>' % EMBLEM[k].replace("currentColor", lighter(a, 0.3))
    )
    return svg(CARD_W, CARD_H, defs, body)


def live_seat(who):
    """A live theme card that is still to come: the film is dark."""
    k = ARTIST[who]["group"]
    a = GROUP[k]["colour"]
    d = silhouette(who)
    c = mix("#5B56A8", a, 0.3)
    defs = (
        '<linearGradient id="BG" x2="0" y2="1"><stop offset="0" stop-color="#141033"/>'
        '<stop offset=".6" stop-color="#2A2558"/><stop offset="1" stop-color="#120F2C"/></linearGradient>'
        f'<radialGradient id="LI"><stop offset="0" stop-color="{a}" stop-opacity=".38"/>'
        f'<stop offset="1" stop-color="{a}" stop-opacity="0"/></radialGradient>'
    )
    body = (
        '<rect width="452" height="636" fill="url(#BG)"/>'
        '<ellipse cx="226" cy="260" rx="240" ry="300" fill="url(#LI)"/>'
        f'<path d="{d}" stroke="{a}" stroke-width="22" opacity=".10"/><path d="{d}" fill="#0E0B24"/>'
        f'<path d="{d}" stroke="{c}" stroke-width="3.4" opacity=".7"/>'
    )
    body += (
        '<circle cx="226" cy="474" r="50" fill="#0B0A1C" opacity=".8"/>'
        f'<circle cx="226" cy="474" r="50" stroke="{c}" stroke-width="3"/><path d="M210 468V456'
        'C210 434 242 434 242 456V468" stroke="#F5F3FF" stroke-width="7"/>'
        '<rect x="200" y="466" width="52" height="38" rx="8" fill="#F5F3FF"/><path d="M226 481V490" stroke="#2'
        'A2558" stroke-width="7"/>'
    )
    return svg(CARD_W, CARD_H, defs, body + f'<g opacity=".55">{film(mix("#3A3670", a, 0.22))}</g>')


# ---------------------------------------------------------------- marks
def emblem(name):
    if name != "skyglow":
        return svg(
            96,
            96,
            "",
            '<g transform="translate(48 48) '
            f'scale(2.2)">{EMBLEM[name].replace("currentColor", lighter(GROUP[name]["colour"], 0.18))}</g>',
        )
    defs = (
        '<linearGradient id="RI"><stop offset="0" stop-color="#4BE3C0"/><stop offset="1" stop-color="#C6F24A"/>'
        "</linearGradient>"
    )
    return svg(
        96,
        96,
        defs,
        '<circle cx="48" cy="48" r="45" stroke="url(#RI)" stroke-width="4"/><path d="M55 16'
        'L41 80" stroke="url(#RI)" stroke-width="2.4" opacity=".6"/>'
        + "".join(
            f'<g transform="translate({x:g} {y:g}) '
            f'scale(.92)">{EMBLEM[k].replace("currentColor", lighter(GROUP[k]["colour"], 0.18))}</g>'
            for x, y, k in ((27, 46, "aurora"), (69, 49, "orchard"))
        ),
    )


# ---------------------------------------------------------------- autographs
# Every letter is the way of a pen: x to the right, y up from the line. Strokes after the first are set down anew.
PEN = {
    "a": "6,9 2,9.5 1,4 3.5,.5 6.8,5 7.4,9 7.6,2 10,.3",
    "b": "2,10 4.2,20 2.6,21 1.4,12 1.8,1 5,.5 6.2,6 4,8.5 6.2,7.2 9,7",
    "c": "-.6,1 .2,1.6|6.2,7.4 4.4,9.8 1.4,7.6 1.2,2.4 3.6,.2 8.2,1.8",
    "d": "6,9 2,9.5 .6,4 3.4,.4 6.8,6 8.6,21 8,10 8.2,1.5 10.5,.3",
    "e": "2,4 5,7.5 3.6,10 1,6 2.6,.4 7,1.8",
    "f": "3,10 5.5,21 3.6,21.5 2.6,10 2,-8 .4,-10 1.2,-4 6,2.5",
    "g": "6,9 2,9.5 .8,4 3.6,.8 6.6,6 7,9 6.2,-5 3,-10.5 1,-7.5 5,-2 9.5,2.5",
    "h": "2.2,11 4.4,21 2.8,21.5 1.8,10 1.4,.2 3,7 6,9.5 7,5 7.4,.5 10,1.2",
    "i": "2,9.5 2.2,2 4.5,.3|2.8,14.5 2.9,14.8",
    "k": "2.2,11 4.4,21 2.8,21.5 1.6,9 1.4,.2 2.6,5 6.2,9.5 3,5.5 7,.6 9.5,1.5",
    "l": "2,8 5,19.5 3.4,22 1.6,12 2.4,.8 5.5,1",
    "m": "1,9 1.2,.5 3,8 5,9 5.2,.8 7,8 9.2,8.8 9.4,1.5 12,.5",
    "n": "1,9 1.2,.5 3.4,8.2 5.8,8.8 6,1.5 8.5,.5",
    "o": "5,9.5 1.4,8.5 .8,2.5 4,.3 6.6,4.5 5,9.2 6.2,7.8 9,8",
    "p": "1.2,9.5 1.4,-9 1.4,2 3.4,9 6.6,8 6.2,2 3,.5 9,1",
    "q": "6,9 2,9.5 .8,4 3.6,.8 6.6,6 7,9 6.8,-9 8,-7 10,1",
    "r": "1.8,11.8 2.6,8.6 5.4,8.8 4.4,2 7,.4",
    "s": "3,10 4.2,5 3.4,.6 .5,1 4.5,.5 7.5,1.5",
    "t": "2.6,18 2,6 2.6,.6 6,1|-1.5,13 7.5,14.4",
    "u": "1,9.2 1,2.5 3.2,.3 5.8,4 6,9.2 6.2,2 8.6,.4",
    "v": ".8,9.5 2.8,.4 5.5,9 7,8 9,8.2",
    "w": ".6,9.5 2,.5 4.4,8.5 5.8,.5 8.4,9.2 11,8",
    "x": "1.5,9.5 7,.5|8.5,9.5 .8,.3|9.5,1 10.5,3",
    "y": "1,9.2 1.4,2.5 3.8,1 6.2,9 5,-6 2,-10.5 .8,-7 5,-2 9,2",
    "z": "-.4,.6 .2,1|.4,8.4 3,9.4 6.4,9 3.6,4.6 .6,.6 3.6,1.2 8,.6",
    "B": "1.5,20 0,0|-3,17 4,25 11,20 4,12.5 12,8 7,-.5 1,1 14,2",
    "C": "12,18 9,24 1,17 1,4 7,-.5 13,4",
    "D": "3,21 2.5,1 0,2 7,-.5 14,9 10,22 1,24 -3,19|14,2 15,1",
    "E": "11,20 6,24 2,18 7.5,12.5 1,8 3,0 12,3",
    "F": "5,21 3.5,1 0,1|-2,22 6,21.5 16,25|1,12 8,12.8 9.5,13|10,2 10.3,2",
    "H": "1,22 2.5,10 0,-1|-2,10 6,12 12.5,25 10.5,2 14,1",
    "I": "0,20 5,23 10,22.5|6,22.6 4.8,10 4.2,1 0,.5 4,-.5 9,1.5",
    "J": "1,22 12,24 9,8 6,-9 1,-10 2,-4 13,3",
    "K": "3,23 1,-.5|13,24 3,11 7,6 13,0 16,1",
    "L": "9,19 7,25 3.5,16 3,2 -1,.5 3,3.5 13,0",
    "M": "0,-1 3,22 7.5,5 12.5,24 14,1 16.5,1",
    "N": "0,-1 2.5,22 10,0 13,25|13,9 14,8",
    "O": "8,23 1,18 1,5 7,0 13,9 11,21 6,22 15,19|15,8 15.4,8",
    "P": "3.5,20 2,-1|-2,16 4,25 12.5,21 10,12 3.5,11|12,2 12.4,2",
    "Q": "9,22 2,21 0,8 5,0 12,7 11,20 7,23|5,5 13,-3.5 17,-1",
    "R": "3,20 1.5,-.5|-2,16 4,25 12,21 9,13 3.5,11.5 8,5 13,.2 16,1.5",
    "S": "11,20 7.4,24.5 2.6,19.5 6.6,12.5 9.6,6 5,-.4 -1,3|11,2 11.3,2",
    "T": "-2,20.5 6,23.4 18,23|7.6,23 6,10 5.4,-.4|11,4 11.3,4",
    "V": "-1,21 2,22 6,0 13,25|12,6 12.4,6",
    "W": "-1,22 3,0 8,19 11,0 18,25|17,6 17.4,6",
    "Y": "0,22 3,11 7,12 11.5,24 7,-4 2,-11 0,-6 9,2",
}


def sign(who, w=300, h=120):
    """A quick autograph: the letters shrink, lean and rise in every artist's own way, then the pen flies off."""
    name = ARTIST[who]["name"]
    r = random.Random(who)
    lean, rise, tight, small = r.uniform(0.14, 0.48), r.uniform(0.02, 0.14), r.uniform(1.0, 1.34), r.uniform(0.55, 0.85)
    lines, now, x = [], [], 0
    for i, c in enumerate(name):
        t = i / (len(name) - 1)
        k = 1 if i == 0 else (1.12 - (1 - small) * t)
        parts = [[tuple(map(float, p.split(","))) for p in part.split()] for part in PEN[c].split("|")]
        if i and c == "i" or c == "t" and i:
            more = parts.pop()
        else:
            more = None
        for j, part in enumerate(parts):
            if j or i == 0:
                if len(now) > 1:
                    lines.append(now)
                now = []
            now += [
                (
                    x + a * k * (1 if i == 0 else tight * (1 + 0.35 * t)),
                    b * k * (1 if i == 0 else r.uniform(0.92, 1.06)),
                )
                for a, b in part
            ]
        if more:
            lines.append([(x + a * k * tight + (2 if c == "i" else 0), b * k) for a, b in more])
        x = now[-1][0] - (0.4 if i else -0.5)
    (a, b), way = now[-1], r.randrange(5)
    if way == 0:
        now += [(a + 7, b + 3), (a + 16, b + 9)]
    if way == 1:
        now += [(a + 6, b - 2), (a - x * 0.3, -7), (x * 0.05, -9), (x * 0.5, -11), (x + 4, -7)]
    if way == 2:
        now += [(a + 8, b + 0.4), (a + 18, b - 3.4), (a + 31, b + 1.6)]
    if way == 3:
        now += [(a + 8, b - 4), (a + 2, -9), (a - x * 0.55, -8), (a - x * 0.6, -5), (a + 8, -11)]
    if way == 4:
        now += [(a + 12, b + 1)]
        lines.append([(x * 0.25, -8), (x * 0.6, -10), (x + 8, -6)])
    lines.append(now)
    lines = [[(a + b * lean, -b - a * rise) for a, b in L] for L in lines if len(L) > 1]
    S = [spline(L, 8) for L in lines]
    X, Y = [p[0] for L in S for p in L], [p[1] for L in S for p in L]
    k = min((w - 24) / (max(X) - min(X)), (h - 34) / (max(Y) - min(Y)), 4.6)
    ox, oy = (w - k * (max(X) + min(X))) / 2, (h - k * (max(Y) + min(Y))) / 2
    d = "".join(f"M{xy(L[0])}" + smooth(L) for L in ([(ox + a * k, oy + b * k) for a, b in L] for L in lines))
    q = 2.7 if k > 2.4 else 2.3
    return svg(
        w,
        h,
        "",
        f'<g stroke="#FFFFFF"><path d="{d}" stroke-width="{q:g}"/>'
        f'<path d="{d}" stroke-width="{q * 0.8:g}" transform="translate(1.1 -.9)"/>'
        f'<path d="{d}" stroke-width="{q * 0.7:g}" transform="translate(-.9 .8)"/></g>',
    )


# ---------------------------------------------------------------- all of it
def names():
    """Every name that the game's tables use, by family."""
    found = set()
    for path in glob.glob(os.path.join(TABLES, "*.csv")):
        found |= set(re.findall(r"media:generated/([\w/.-]+)", open(path, encoding="utf-8").read()))
    return sorted(found | {"star/" + n.partition("/")[2] for n in found if n.startswith("card-s/")})


def great_moments(name):
    group, who, theme = name.split("-", 2)
    return stars.draw(ARTIST[who], theme)


DRAW = {
    "star": great_moments,
    "live": live,
    "live-cut": live_cut,
    "live-wide": live_wide,
    "song": song,
    "backdrop": backdrop,
    "hidden": hidden,
    "collection": collection,
    "ground": ground,
    "frame": frame,
    "glow": glow,
    "emblem": emblem,
    "seat-large": seat,
    "live-seat-large": live_seat,
    "sign-large": sign,
    "live-scene": live_scene,
}


PHOTO, RIGHT = (
    "1 0 450 636",
    "453 0 450 636",
)  # a card picture in the shape of the small places; the second one in a drawing
RECIPE = {  # family: width, height, source, crop, mask; * = the rest of the name
    "face": (192, 192, "artists/*.svg", "80 90 292 292", "round"),
    "card-small": (184, 260, "artists/*.svg", PHOTO),
    "card-s": (452, 636, "drawings/star/*.svg", "0 0 452 636"),
    "card-s-small": (184, 260, "drawings/star/*.svg", PHOTO),
    "card-r": (452, 636, "drawings/star/*.svg", "452 0 452 636"),
    "card-r-small": (184, 260, "drawings/star/*.svg", RIGHT),
    "emblem": (192, 192),
    "seat-large": (339, 477),
    "seat-small": (184, 260, "drawings/seat-large/*.svg", PHOTO),
    "collection": (960, 540),
    "ground": (452, 636),
    "glow": (258, 350),
    "frame": (216, 292),
    "song": (1704, 960),
    "hidden": (1917, 1080),
    "backdrop": (1917, 1080),
    "backdrop-small": (852, 480, "drawings/backdrop/*.svg"),
    "live": (452, 636),
    "live-cut": (763, 1074),
    "live-wide": (1704, 960),
    "live-small": (276, 390, "drawings/live/*.svg", PHOTO),
    "live-seat-large": (452, 636),
    "live-seat-small": (184, 260, "drawings/live-seat-large/*.svg", PHOTO),
    "sign-large": (600, 240),
    "sign-small": (160, 64, "drawings/sign-large/*.svg"),
    "sign-button": (400, 128, "drawings/sign-large/*.svg", "0 12 300 96"),
}


def recipes():
    """One row for every picture: what to render, how large, and which part of it."""
    with open(os.path.join(TABLES, "LobbyBgData.csv"), encoding="utf-8") as f:
        home = {
            q["bgImageSmall"]
            .rpartition("/")[2]: re.sub(r"^media:(art/)?", "", q["bgImageLarge"])
            .replace("generated/", "drawings/")
            for q in csv.DictReader(f)
        }
    with open(os.path.join(RECIPES, "cards.csv"), "w", encoding="utf-8", newline="") as f:
        out = csv.writer(f, lineterminator="\n")
        out.writerow("name width height source crop mask".split())
        for name in names():
            family, _, rest = name.partition("/")
            if family not in RECIPE or not rest:
                continue
            w, h, source, crop, mask = (
                (*RECIPE[family], f"drawings/{family}/*.svg", "", "")[:5]
                if len(RECIPE[family]) == 2
                else (*RECIPE[family], "", "")[:5]
            )
            if name.endswith("-large") and family == "frame":
                w, h = 516, 700
            if family == "backdrop-small" and home[rest].endswith(".svg"):
                source = home[rest]
            out.writerow((name, w, h, source.replace("*", rest), crop, mask))


def draw(name, **over):
    family, _, rest = name.partition("/")
    return DRAW[family](rest, **over)


def write(name):
    path = os.path.join(DRAWINGS, name + ".svg")
    os.makedirs(os.path.dirname(path), exist_ok=True)
    with open(path, "w", encoding="utf-8") as f:
        f.write(draw(name))


def main(args):
    if args[:1] == ["--one"]:
        over = dict(a.split("=", 1) for a in args[2:])
        print(draw(args[1], **{k: float(v) if re.fullmatch(r"-?[\d.]+", v) else v for k, v in over.items()}))
        return
    todo = [n for n in names() if n.partition("/")[0] in (args or DRAW) and n.partition("/")[0] in DRAW]
    with ProcessPoolExecutor() as pool:
        list(pool.map(write, todo))
    recipes()


if __name__ == "__main__":
    main(sys.argv[1:])
