"""The painted places and artists of ../art, set in motion: the same strokes at the moment t."""

import math
import re
import sys

import numpy as np

from .light import TAU, Frame, bump, rgb, svg, swell, wave
from .look import ART

sys.path.insert(0, ART)
import live_cards as cards
from artists.cast import members
from artists.wardrobe import dressed
from pen import CARD_H, CARD_W, PATH_PARTS, lighter, moved, spline
from scenery.light import H, W
from scenery.places import Place


def ease(t, start, end, soft=0.03):
    """0, from `start` to `end` 1, and 0 again."""
    k = min(1, max(0, (t - start) / soft)) * min(1, max(0, (end - t) / soft))
    return k * k * (3 - 2 * k)


def trail(path, n=900):
    """n points, evenly spaced, of a path made of M, C and S, a little longer at both ends."""
    v = [float(x) for x in PATH_PARTS.findall(path.replace("S", " ").replace("C", " ").replace("M", " "))]
    p, pts, last = np.array(v[:2]), [], None
    sizes = [3] + [2] * ((len(v) - 8) // 4)
    q = np.array(v[2:]).reshape(-1, 2)
    for size in sizes:
        a, (b, c) = (q[0], q[1:3]) if size == 3 else (2 * p - last, q[:2])
        u = np.linspace(0, 1, 60, endpoint=False)[:, None]
        pts.append(p * (1 - u) ** 3 + 3 * a * u * (1 - u) ** 2 + 3 * b * u * u * (1 - u) + c * u**3)
        p, last, q = c, b, q[size:]
    pts = np.concatenate(pts)
    ends = lambda a, b: a + (a - b) / np.hypot(*(a - b)) * 70
    pts = np.concatenate([[ends(pts[0], pts[1])], pts, [ends(pts[-1], pts[-2])]])
    way = np.concatenate([[0], np.cumsum(np.hypot(*np.diff(pts, axis=0).T))])
    at = np.linspace(0, way[-1], n)
    return np.stack([np.interp(at, way, pts[:, 0]), np.interp(at, way, pts[:, 1])], 1)


# ---------------------------------------------------------------- places
class Moving(Place):
    """Whatever moves in a loop moves by whole turns. Rows of equal things move on to the next one's place."""

    RIVER = [
        [(540, 315), (446, 338), (330, 370), (200, 424), (30, 540), (-230, 760)],
        [(590, 315), (676, 342), (790, 376), (920, 430), (1090, 545), (1360, 760)],
        [(566, 314), (520, 372), (370, 520), (120, 940)],
    ]
    FLIGHT = [
        "M-10 250C120 170 330 150 420 230S330 360 210 300S120 130 300 110S560 120 690 70S1000 40 1150 90",
        "M1150 250C1010 330 820 330 760 250S850 110 960 170S1010 330 880 380S560 360 420 420S120 500 -10 470",
    ]

    def __init__(s, name, group, t=0.0):
        s.t = t
        super().__init__(name, group)

    # light
    def aurora(s, pts, h, c, opacity=1, seed=0):
        pts = [(x, y + 13 * wave(s.t, 1, x / 620 + seed * 0.2) + 5 * wave(s.t, 2, x / 260)) for x, y in pts]
        super().aurora(
            pts,
            h * (1 + 0.05 * wave(s.t, 1, seed * 0.3)),
            c,
            opacity * (0.90 + 0.10 * wave(s.t, 1, 0.4 + seed * 0.3)),
            seed,
        )

    def beam(s, x0, y0, x1, y1, w0, w1, c, a=0.5):
        super().beam(x0, y0, x1 + 60 * wave(s.t, 1, x0 / 900), y1, w0, w1, c, a * (0.9 + 0.1 * wave(s.t, 2, x0 / 400)))

    def glint(s, x, y, q, c="#FFFFFF", a=0.6):
        super().glint(x, y, q * (0.86 + 0.30 * swell(s.t, 2, x / 700)), c, a)

    def line(s, d, c, width, a=1):
        start = len(d) * 0.137
        super().line(
            d,
            c,
            width * (0.97 + 0.03 * wave(s.t, 2, start)),
            a * (0.86 + 0.14 * wave(s.t, 2, start)) * (1 - 0.55 * bump(s.t, start % 1, 0.02)),
        )

    def spray(s, n, width, c="#fff", opacity=1, box=(0, 0, 452, 600), free=0):
        dots = [""] * 3
        for i in range(n):
            dots[i % 3] += "M%d %dh0" % (s.random.uniform(box[0], box[2]), s.random.uniform(box[1], box[3]))
        for i, d in enumerate(dots):
            s.path(
                d,
                stroke=c,
                width=width * (0.86 + 0.14 * wave(s.t, 2, i / 3)),
                opacity=round(opacity * (0.72 + 0.28 * wave(s.t, 2, i / 3)), 3),
            )

    # water
    def ripples(s, y0, y1, n, c="#FFFFFF", opacity=0.3, x0=0, x1=W, width=2.2):
        o = ""
        for i in range(n):
            t = s.random.random() ** 1.4
            w = 8 + 90 * t * s.random.uniform(0.5, 1)
            x, k = s.random.uniform(x0 - w / 2, x1 - w / 2), 0.62 + 0.38 * wave(s.t, 1 + i % 2, i * 0.381)
            o += "M%.1f %.1fh%.1f" % (x + w * (1 - k) / 2 + 9 * t * wave(s.t, 1, i * 0.23), y0 + (y1 - y0) * t, w * k)
        s.path(o, stroke=c, width=width, opacity=opacity)

    def shimmer(s, x, y0, y1, w, c, opacity=0.7, n=14):
        o = ""
        for i in range(n):
            t = (i + 0.5) / n
            q = w * (0.35 + t * 0.9) * (0.68 + 0.30 * wave(s.t, 2, i * 0.381))
            o += "M%.1f %.1fh%.1f" % (x - q / 2 + 0.16 * w * wave(s.t, 1, i * 0.618), y0 + (y1 - y0) * t**1.3, q)
        s.path(o, stroke=c, width=2.6, opacity=opacity)

    # things
    def lamp(s, x, y, q, c="#FFB04A", rope=0):
        super().lamp(x + 0.12 * q * wave(s.t, 1, x / 330), y, q, c, rope)

    def cloud(s, x, y, q, *more, **named):
        super().cloud(x + 9 * q * wave(s.t, 1, x / 800), y + 3 * q * wave(s.t, 1, y / 300), q, *more, **named)

    def letter(s, x, y, q, t, *more):
        super().letter(
            x + 6 * wave(s.t, 1, x / 500), y + 11 * wave(s.t, 1, x / 370), q, t + 8 * wave(s.t, 1, x / 290), *more
        )

    def path(s, d, *more, **named):
        hang = getattr(s, "hang", None)
        super().path(moved(d, hang) if hang and not re.search("[a-zHVS]", d) else d, *more, **named)

    # whole places
    def plane(s, *_):
        pass  # they fly below

    def letters_in_flight(s):
        super().letters_in_flight()
        for k, road in enumerate(s.FLIGHT):
            road = trail(road)
            for i in range(5):
                u = (i + s.t) / 5
                j = min(int(u * 899), 897)
                (x, y), (x1, y1) = road[j] + (road[j + 1] - road[j]) * (u * 899 - j), road[min(j + 6, 899)]
                super().plane(x, y, 33 + 7 * math.sin(TAU * u + k), math.degrees(math.atan2(y1 - y, x1 - x)))

    def float_lamp(s, *_):
        pass  # they drift below

    def floating_lights(s):
        super().floating_lights()
        lamps = []
        for nodes in s.RIVER:
            road = spline(nodes, 50)
            for i in range(len(nodes) - 1):
                u = (i + s.t) * 50
                j = min(int(u), len(road) - 2)
                x, y = (a + (b - a) * (u - j) for a, b in zip(road[j], road[j + 1]))
                lamps.append((y, x + 3 * math.sin(u / 9), 2 * (max(0, y - 314) / 256) ** 0.78))
        for y, x, q in sorted(lamps):
            if q > 0.05:
                super().float_lamp(x, y + 1.5 * q * math.sin(x / 17), q, "#FFB850", 1)

    def curtain_rise(s):
        wide = swell(s.t, 1)

        def hang(x, y):
            """The gap opens and closes; the curtains beside it breathe."""
            low = max(0, min(1, (y - 90) / 90))
            breath = 6 * low * wave(s.t, 1, x / 420) * min(1, abs(x - 840) / 160, abs(x - 1000) / 100)
            return x + breath + low * wide * (-58 * (x + 20) / 860 if x < 920 else 34 * max(0, 1180 - x) / 180), y

        s.hang = hang
        super().curtain_rise()
        del s.elements[-9:]  # broken lines that stand still
        for i in range(16):
            y, x, w, h, c = (
                s.random.uniform(130, 500),
                s.random.choice((0, 60, 180, 600, 660, 1040)),
                s.random.uniform(40, 150),
                s.random.choice((3, 5, 8)),
                s.random.choice(("#FF5D7D", "#6FA8FF", "#FFFFFF")),
            )
            if bump(s.t, i / 16, 0.05):
                s.rect(x + 40 * (s.t * 48 // 1 % 3), y, w, h, c, 0.5)

    def neon_rain(s):
        super().neon_rain()
        del s.elements[-2:]  # drops that stand still
        tails = drops = ""
        for i in range(84):
            x, start, q, pace = s.random.uniform(0, W), s.random.random(), s.random.choice((3, 4, 6, 8)), 1
            pace = 2 if q > 5 else 1
            y = 680 - (start + pace * s.t) % 1 * 740
            drops += "M%.1f %.1fc-%g -%g -%g -%g 0 -%gs%g %g 0 %gz" % (
                x,
                y,
                q * 0.6,
                q,
                q,
                q * 2.4,
                q * 2.6,
                q,
                q * 1.6,
                q * 2.6,
            )
            tails += "M%.1f %.1fv%.1f" % (x, y + 3, q * 5)
        s.path(tails, stroke="#FF8AC8", width=1.8, opacity=0.55)
        s.path(drops, "#FFD0E8", 0.95)


class Swarm:
    """Soft lights that all drift one way, appear and go out again."""

    def __init__(self, seed, n, move, colours, size=(2, 6), box=(0, 0, W, H), free=None):
        """free: centre and half axes of a face that stays clear."""
        rng = np.random.default_rng(seed)
        self.move, self.free = move, free
        self.all = [
            (
                rng.uniform(box[0], box[2]),
                rng.uniform(box[1], box[3]),
                size[0] + (size[1] - size[0]) * rng.random() ** 2.5,
                rng.random(),
                rgb(colours[i % len(colours)]),
            )
            for i in range(n)
        ]

    def shine(self, f, t):
        for x, y, r, start, colour in self.all:
            way = (start + t) % 1
            far = 0.5 + 0.5 * r / 6
            x, y = x + self.move[0] * far * (way - 0.5) + 7 * wave(t, 1, start * 5), y + self.move[1] * far * (
                way - 0.5
            )
            level = math.sin(math.pi * way) * (0.66 + 0.34 * wave(t, 3, start * 3))
            if self.free:
                cx, cy, rx, ry = self.free
                level *= min(1, max(0, 4 * (math.hypot((x - cx) / rx, (y - cy) / ry) - 1)))
            f.glow(x, y, r * 3.4, colour, 0.62 * level)
            f.glow(x, y, r, colour * 0.3 + 0.7, 1.5 * level)


# ---------------------------------------------------------------- the scene of a live theme, without people
AIR = {  # what floats in front: number, way in a loop, colours
    "northern-stage": (70, (-60, 150), ("#FFFFFF", "#BFFFE9")),
    "neon-rain": (26, (0, -90), ("#FF8AC8", "#7FE6FF")),
    "curtain-rise": (60, (-50, -60), ("#FFE9DC", "#FFC8A8")),
    "letters-in-flight": (26, (70, -30), ("#FFFFFF", "#FFF3D8")),
    "floating-lights": (44, (30, -110), ("#FFD27A", "#FFB04A")),
    "drifting-ice": (60, (-110, 90), ("#FFFFFF", "#FFD0E8")),
    "nine-lights": (50, (10, -70), ("#BFF0FF", "#FFFFFF")),
    "rooftop-picnic": (40, (40, -70), ("#FFF3B0", "#FFC86A")),
    "between-channels": (26, (0, -60), ("#6FA8FF", "#FF5D7D")),
    "desk-lamp-sky": (36, (24, -50), ("#FFE9A0", "#FFFFFF")),
    "thirteen-bridges": (44, (30, -80), ("#FFD88A", "#BFF0C8")),
    "midnight-sparks": (90, (50, -210), ("#FFD08A", "#FF8A3A")),
}


class Stage:
    def __init__(self, theme):
        self.theme, self.group = theme, cards.LIVE[theme][0]
        n, move, colours = AIR[theme]
        box = (790, 60, 1060, 560) if theme == "curtain-rise" else (0, 0, W, H)
        self.air = Swarm(len(theme), n, move, colours, box=box)

    def __call__(self, t):
        f = Frame(svg(Moving(self.theme, self.group, t).svg(), W, H)[0])
        self.air.shine(f, t)
        return f.p


# ---------------------------------------------------------------- a live theme card that lives
class Actor(cards.Live):
    """Marks where the artist begins and ends in the picture."""

    def halo(self, a=1):
        return "<!---->" + super().halo(a)

    def person(self):
        defs, figure = super().person()
        return defs, figure + "<!---->"


def layers(name, t, **over):
    """Definitions, place, artist and film edges of a card at the moment t."""
    kept = cards.Live, cards.Place, cards.svg, cards.film
    edges = []
    cards.Live, cards.Place = Actor, lambda theme, group: Moving(theme, group, t)
    cards.svg, cards.film = lambda w, h, defs, body: (defs, body), lambda colour: edges.append(colour) or ""
    defs, body = cards.live(name, **over)
    cards.Live, cards.Place, cards.svg, cards.film = kept
    place, artist, _ = body.split("<!---->")
    return defs, place, artist, cards.film(edges[0])


# name: (what the eyes do, where the light winks)
PHOTOS = {
    "northern-stage-ilsabet": ("sing", (189, 393)),
    "drifting-ice-norriven": ("sing", (326, 242)),
    "nine-lights-vessaly": ("sing", (187, 389)),
    "neon-rain-pomelline": ("blink", (188, 393)),
    "rooftop-picnic-quillon": ("blink", (96, 436)),
    "curtain-rise-saffirene": ("look", (144, 467)),
    "between-channels-rookard": ("wink", (112, 288)),
    "letters-in-flight-wrennalie": ("blink", (221, 440)),
    "desk-lamp-sky-kitselune": ("blink", (244, 130)),
    "floating-lights-hanselka": ("sing", (386, 424)),
    "thirteen-bridges-jorundey": ("blink", (386, 150)),
    "midnight-sparks-tamsaya": ("blink", (88, 358)),
}


class Photo:
    """Four seconds with an artist: the head turns a little, the eyes open, close or wink, a light answers."""

    def __init__(self, name):
        self.name, (self.eyes, self.wink) = name, PHOTOS[name]
        live = cards.Live(name)
        self.theme, cast = live.theme, members(live.group)[live.number]
        self.base = {**dressed(cast, cards.LIVE[live.theme][1])}
        self.light = rgb(lighter(live.left, 0.5))
        n, (dx, dy), colours = AIR[self.theme]
        self.air = Swarm(
            len(name),
            n // 2 + 8,
            (dx * 0.7, dy * 0.7),
            colours,
            (2, 6),
            (0, 0, CARD_W - 68, CARD_H),
            (192, 236, 112, 150),
        )

    def face(self, t):
        """The artist's parameters at the moment t."""
        b = self.base
        p = dict(turn=b.get("turn", 0) + 2.2 * wave(t, 1), tilt=b.get("tilt", 0) + 1.5 * wave(t, 1, 0.2))
        lids = 1 - max(bump(t, 0.30, 0.035), bump(t, 0.86, 0.035) if self.eyes == "blink" else 0)
        if self.eyes == "sing":
            lids = ease(t, 0.40, 0.84, 0.05)
        if self.eyes == "look":
            p["gaze"] = (-6.5 * (1 - ease(t, 0.30, 0.96, 0.04)), 1.5 * (1 - ease(t, 0.30, 0.96, 0.04)))
        if self.eyes == "wink":
            p["wink"] = -1 if 0.46 < t < 0.70 else 0
            lids = 1 - max(bump(t, 0.20, 0.035), 0.6 * bump(t, 0.455, 0.02), 0.6 * bump(t, 0.705, 0.02))
        p.update(dict(closed=2) if lids < 0.22 else dict(closed=0, lids=round(lids, 2)))
        return p

    def __call__(self, t):
        defs, place, artist, film = layers(self.name, t, **self.face(t))
        near, far = 1.012 + 0.022 * swell(t, 1), 1.01 + 0.045 * swell(t, 1)
        zoom = (
            lambda part, k, x, y: f'<g transform="translate({x * (1 - k):.3f} {y * (1 - k):.3f}) scale({k:.5f})">{part}</g>'
        )
        paper = '<svg xmlns="http://www.w3.org/2000/svg" fill="none" stroke-linecap="round" stroke-linejoin="round" width="452" height="636" viewBox="0 0 452 636">%s</svg>'
        f = Frame(
            svg(
                paper % f"<defs>{defs}</defs>{zoom(place, far, 226, 330)}{zoom(artist, near, 226, 640)}", CARD_W, CARD_H
            )[0]
        )
        inside = Frame.of(f.p[:, :, 34 : CARD_W - 34])
        self.air.shine(inside, t)
        self.answer(f, inside, t)
        run = 158 * t  # the film runs: its pattern repeats after 158
        f.over(
            svg(
                paper
                % f'<g transform="translate(0 {-run:.2f})">{film}</g><g transform="translate(0 {632 - run:.2f})">{film}</g>',
                CARD_W,
                CARD_H,
            )
        )
        return f.p

    def answer(self, f, inside, t):
        """A glint, and a band of light that crosses the picture; broken channels jump."""
        if self.theme == "between-channels":
            for i, at in enumerate((0.10, 0.14, 0.34, 0.80, 0.84, 0.93)):
                if bump(t, at, 0.018):
                    y, h, dx = 40 + i * 97 % 520, 26 + i * 23 % 60, (14, -22, 9)[i % 3]
                    inside.p[:, y : y + h] = np.roll(inside.p[:, y : y + h], dx, 2)
                    inside.p[0, y : y + h] = np.roll(inside.p[0, y : y + h], 5, 1)
        at = 0.58
        x, y = self.wink
        k = bump(t, at, 0.09)
        if k:
            f.glow(x, y, 70 * k + 10, self.light, 0.9 * k)

            def paint(cr):
                cr.translate(x, y)
                cr.rotate(1.2 * (t - at) * 4)
                for i in range(8):
                    r = (34 if i % 2 == 0 else 5) * k
                    (cr.line_to if i else cr.move_to)(r * math.cos(i * TAU / 8), r * math.sin(i * TAU / 8))
                cr.set_source_rgba(1, 1, 1, 0.95 * k), cr.fill()

            f.drawn(paint)
        way = (t - 0.50) / 0.30
        if 0 < way < 1:
            yy, xx = np.mgrid[0 : inside.h, 0 : inside.w].astype("f")
            band = np.abs(xx + yy * 0.25 - (way * 760 - 120))
            inside.shine(
                (np.clip(1 - band / 46, 0, 1) + np.clip(1 - np.abs(band - 74) / 10, 0, 1) * 0.6)
                * 0.13
                * math.sin(math.pi * way)
            )
