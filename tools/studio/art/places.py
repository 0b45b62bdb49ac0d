"""The wide places of Kestrava (1136 x 640, nobody in them): live themes, songs, lobby backdrops, hidden stages.

Each method of Place below the line "places" paints one. They share the light of the stage: aurora, beams, glows, water.
"""

import math

from artists.groups import GROUP
from compact import packed
from pen import exact, lighter, mix, moved, oval, rounded, smooth, spline, star, xy
from scenery.scenery import FLOWER, Scenery

NIGHT, W, H = "#0B0A1C", 1136, 640
BUTT = 'style="stroke-linecap:butt"'
DUSK = dict(
    aurora="#1E2A8A", orchard="#4A1A86", velvet="#5A1040", comet="#2A2A92", lantern="#5A2048"
)  # what white turns to when a place is darkened
DIM = 'style="mix-blend-mode:multiply"'  # darkens without the grey veil of plain Ink


def deeper(colour, share):
    return mix(colour, NIGHT, share)


class Place(Scenery):
    def __init__(self, name, group):
        super().__init__("p" + name.replace("-", ""), GROUP[group]["rim"])
        self.group = group
        getattr(self, name.replace("-", "_"))()

    def svg(self):
        return packed(
            '<svg xmlns="http://www.w3.org/2000/svg" width="1136" height="640" viewBox="0 0 1136 640">'
            f'<defs>{"".join(self.definitions)}</defs>{"".join(self.elements)}</svg>'
        )

    # ------------------------------------------------------------ light
    def rect(self, x, y, w, h, fill, opacity=1, rx=0, more=""):
        self.add(
            '<rect x="%g" y="%g" width="%g" height="%g" fill="%s"%s%s %s/>'
            % (x, y, w, h, fill, f' rx="{rx:g}"' if rx else "", "" if opacity == 1 else f' opacity="{opacity:g}"', more)
        )

    def sky(self, *colours, y=0, h=H):
        self.rect(
            0,
            y,
            W,
            h,
            self.linear([c if isinstance(c, tuple) else (i / (len(colours) - 1), c) for i, c in enumerate(colours)]),
        )

    def pool(self, x, y, rx, ry, c, a=0.5):
        """A soft flat glow."""
        self.ellipse(x, y, rx, ry, self.radial([(0, c, a), (0.45, c, a * 0.42), (1, c, 0)]))

    def mist(self, y, h, c, a=0.5):
        self.rect(0, y, W, h, self.linear([(0, c, 0), (0.5, c, a), (1, c, 0)]))

    def aurora(self, pts, h, c, opacity=1, seed=0):
        """A curtain of light that stands on the curve: a pale cloth, rays of different height, a bright hem."""
        P = [p for p in spline(pts, 14) if -20 < p[0] < W + 20]
        top, foot = min(y for x, y in P) - h, max(y for x, y in P)
        up = lambda a: self.linear(
            [(0, c, 0), (0.5, c, a * 0.3), (1, lighter(c, 0.25), a)], 0, round(top), 0, round(foot), True
        )
        self.path(
            f"M{rounded(pts[0])}"
            + smooth(pts)
            + f"L{pts[-1][0]:.0f} {pts[-1][1] - h:.0f}"
            + smooth([(x, y - h) for x, y in pts[::-1]])
            + "Z",
            up(0.62),
            opacity,
        )
        for n, w, a in ((3, 17, 0.30), (2, 8, 0.34), (2, 4, 0.42)):
            self.path(
                "".join(
                    f"M{x + self.random.uniform(-5, 5):.0f} {y:.0f}v-{h * self.random.uniform(0.45, 1.25):.0f}"
                    for x, y in P[seed % 3 :: n]
                ),
                stroke=up(a),
                width=w,
                opacity=opacity,
                more=BUTT,
            )
        d = f"M{rounded(pts[0])}" + smooth(pts)
        self.path(d, stroke=c, width=13, opacity=0.22 * opacity)
        self.path(d, stroke=lighter(c, 0.6), width=2.6, opacity=0.8 * opacity)

    def beam(self, x0, y0, x1, y1, w0, w1, c, a=0.5):
        """A cone of light from a lamp; w0, w1 = half widths at its ends."""
        l = math.hypot(x1 - x0, y1 - y0)
        nx, ny = -(y1 - y0) / l, (x1 - x0) / l
        self.path(
            f"M{x0 + nx * w0:.0f} {y0 + ny * w0:.0f}L{x1 + nx * w1:.0f} {y1 + ny * w1:.0f}"
            f"L{x1 - nx * w1:.0f} {y1 - ny * w1:.0f}L{x0 - nx * w0:.0f} {y0 - ny * w0:.0f}Z",
            self.linear([(0, c, a), (0.5, c, a * 0.35), (1, c, 0)], round(x0), round(y0), round(x1), round(y1), True),
        )

    def glint(self, x, y, q, c="#FFFFFF", a=0.6):
        self.halo(x, y, q * 3.4, c, a)
        self.path(star(x, y, q, q * 0.17, 4), lighter(c, 0.75))

    def line(self, d, c, width, a=1):
        """A tube of light: wide and faint, then narrow and bright."""
        self.path(d, stroke=c, width=width * 6, opacity=0.10 * a)
        self.path(d, stroke=c, width=width * 3, opacity=0.22 * a)
        self.path(d, stroke=lighter(c, 0.55), width=width, opacity=a)

    def ripples(self, y0, y1, n, c="#FFFFFF", opacity=0.3, x0=0, x1=W, width=2.2):
        """Short strokes on water, longer and wider apart towards the viewer."""
        o = ""
        for i in range(n):
            t = self.random.random() ** 1.4
            w = 8 + 90 * t * self.random.uniform(0.5, 1)
            o += f"M{int(self.random.uniform(x0 - w / 2, x1 - w / 2))} {int(y0 + (y1 - y0) * t)}h{int(w)}"
        self.path(o, stroke=c, width=width, opacity=opacity)

    def shimmer(self, x, y0, y1, w, c, opacity=0.7, n=14):
        """Reflection of a light on the water below it."""
        o = ""
        for i in range(n):
            t = (i + 0.5) / n
            q = w * (0.35 + t * 0.9) * self.random.uniform(0.4, 1)
            o += f"M{x - q / 2 + self.random.uniform(-0.2, 0.2) * w:.0f} {y0 + (y1 - y0) * t**1.3:.0f}h{q:.0f}"
        self.path(o, stroke=c, width=2.6, opacity=opacity)

    def peaks(self, pts, c, lit, shade, foot=660):
        """Mountains with one lit and one dark side; every second point is a summit."""
        self.path(f"M-20 {foot}L" + "L".join(f"{exact(p)}" for p in pts) + f"L1156 {foot}Z", c)
        L = R = ""
        for i in range(1, len(pts) - 1, 2):
            (a, b), (x, y), (u, v) = pts[i - 1 : i + 2]
            k = x + (self.random.random() - 0.5) * 24
            m = max(b, v) + 26
            L += (
                f"M{x:.0f} {y:.0f}L{x + (a - x) * 0.62:.0f} {y + (b - y) * 0.62:.0f}"
                f"L{(x * 2 + a) / 3:.0f} {y + (m - y) * 0.55:.0f}L{k:.0f} {m:.0f}Z"
            )
            R += f"M{x:.0f} {y:.0f}L{u:.0f} {v:.0f}L{(x + u) / 2:.0f} {m:.0f}L{k:.0f} {m:.0f}Z"
        self.path(R, shade, 0.75)
        self.path(L, lit, 0.8)

    def pines(self, xs, c, opacity=1):
        """xs = (x, foot, height)."""
        F = (
            (0, -1),
            (0.15, -0.64),
            (0.08, -0.64),
            (0.22, -0.3),
            (0.12, -0.3),
            (0.3, 0),
            (-0.3, 0),
            (-0.12, -0.3),
            (-0.22, -0.3),
            (-0.08, -0.64),
            (-0.15, -0.64),
        )
        self.path(
            "".join("M" + "L".join(f"{x + u * h:.0f} {y + v * h:.0f}" for u, v in F) + "Z" for x, y, h in xs),
            c,
            opacity,
        )

    def bokeh(self, n, c, r0, r1, opacity, box=(0, 0, W, H)):
        for i in range(n):
            x, y, q = (
                self.random.uniform(box[0], box[2]),
                self.random.uniform(box[1], box[3]),
                self.random.uniform(r0, r1),
            )
            k = c if isinstance(c, str) else self.random.choice(c)
            self.ellipse(x, y, q, fill=k, opacity=round(opacity * self.random.uniform(0.5, 1), 2))

    def vignette(self, a=0.6, c=NIGHT, cy=0.42):
        self.rect(0, 0, W, H, self.radial([(0, c, 0), (0.55, c, a * 0.12), (1, c, a)], 0.5, cy, 0.72), more=DIM)

    def quiet(self, a=0.5, edge=0.14, c=NIGHT):
        """Darkness in the middle, where the lanes and panels lie."""
        self.rect(
            0,
            0,
            W,
            H,
            self.linear(
                [(0, c, edge), (0.24, c, a * 0.62), (0.42, c, a), (0.58, c, a), (0.76, c, a * 0.62), (1, c, edge)],
                0,
                0,
                1,
                0,
            ),
            more=DIM,
        )

    # ------------------------------------------------------------ things
    def lamp(self, x, y, q, c="#FFB04A", rope=0):
        """A round paper lantern."""
        if rope:
            self.path(f"M{x:g} {rope:g}V{y - q:g}", stroke=c, width=1.4, opacity=0.45)
        self.halo(x, y, q * 2.9, c, 0.55)
        self.path(
            f"M{x - q * 0.45:.1f} {y - q:.1f}h{q * 0.9:.1f}"
            f"c{q * 0.78:.1f} {q * 0.5:.1f} {q * 0.78:.1f} {q * 1.5:.1f} 0 {q * 2:.1f}h-{q * 0.9:.1f}"
            f"c-{q * 0.78:.1f} -{q * 0.5:.1f} -{q * 0.78:.1f} -{q * 1.5:.1f} 0 -{q * 2:.1f}z",
            self.linear([(0, mix(c, "#FF5A30", 0.6)), (0.45, lighter(c, 0.62)), (1, mix(c, "#FF5A30", 0.5))]),
        )
        self.path(
            f"M{x:.1f} {y - q:.1f}v{q * 2:.1f}M{x - q * 0.2:.1f} {y - q:.1f}"
            f"c{-q * 0.42:.1f} {q * 0.5:.1f} {-q * 0.42:.1f} {q * 1.5:.1f} 0 {q * 2:.1f}"
            f"M{x + q * 0.2:.1f} {y - q:.1f}c{q * 0.42:.1f} {q * 0.5:.1f} {q * 0.42:.1f} {q * 1.5:.1f} "
            f"0 {q * 2:.1f}",
            stroke=mix(c, "#8A2A1E", 0.6),
            width=max(0.8, q * 0.05),
            opacity=0.5,
        )
        self.path(
            f"M{x - q * 0.38:.1f} {y - q:.1f}h{q * 0.76:.1f}M{x - q * 0.38:.1f} {y + q:.1f}h{q * 0.76:.1f}",
            stroke="#3A1420",
            width=q * 0.2,
        )

    def float_lamp(self, x, y, q, c="#FFB04A", face=0):
        """A paper lamp on the water, with its reflection; face = the shadow of somebody on the paper."""
        self.halo(x, y, 50 * q, c, 0.6)
        self.shimmer(x, y + 14 * q, y + 64 * q, 34 * q, lighter(c, 0.35), 0.5, 8)
        self.path(
            f"M{x - 13 * q:.1f} {y - 24 * q:.1f}h{26 * q:.1f}l{4 * q:.1f} {32 * q:.1f}h{-34 * q:.1f}z",
            self.linear([(0, mix(c, "#FF6A3D", 0.35)), (0.6, lighter(c, 0.7)), (1, lighter(c, 0.35))]),
        )
        if face:
            k = mix(c, "#8A2A1E", 0.6)
            self.ellipse(x, y - 9 * q, 5.2 * q, 6.4 * q, k, 0.55)
            self.path(
                f"M{x - 11 * q:.1f} {y + 8 * q:.1f}"
                f"c{2 * q:.1f} {-12 * q:.1f} {20 * q:.1f} {-12 * q:.1f} {22 * q:.1f} 0z",
                k,
                0.55,
            )
        self.path(f"M{x - 19 * q:.1f} {y + 9 * q:.1f}h{38 * q:.1f}", stroke="#4A1E30", width=4 * q)

    def plane(self, x, y, q, t, c="#FFFFFF", shade="#6A86D8"):
        t = math.radians(t)
        F = lambda u, v: (
            x + (u * math.cos(t) - v * math.sin(t)) * q / 20,
            y + (u * math.sin(t) + v * math.cos(t)) * q / 20,
        )
        self.path(moved("M 24 0 L -20 -18 L -10 -2 Z", F), c)
        self.path(moved("M 24 0 L -10 -2 L -14 8 Z", F), shade)
        self.path(moved("M 24 0 L -14 8 L -20 18 Z", F), mix(c, shade, 0.3))

    def letter(self, x, y, q, t, c="#FFF6E6", seal="#FF7A4A"):
        self.begin(f'transform="translate({x:g} {y:g}) rotate({t:g}) scale({q:g})"')
        self.add(
            f'<path d="M-40 -27H40V27H-40Z" fill="{c}"/><path d="M-40 27L-8 -2H8'
            f'L40 27Z" fill="{mix(c, "#C8926A", 0.18)}"/><path d="M-40 -27L0 7'
            f'L40 -27Z" fill="{mix(c, "#FFFFFF", 0.5)}"/><path d="M-40 -27L0 7L40 -27M-40 27L-11 -3M40 27'
            f'L11 -3" fill="none" stroke="#C8926A" stroke-width="2"/><circle cy="4" r="7.5" fill="{seal}"/>'
        )
        self.end()

    def cloud(self, x, y, q, m=1, c=("#8FB0F5", "#FFC8A0", "#5C8BFF", "#FFFFFF"), base="#FFFDF8", opacity=1):
        """A cloud folded from paper."""
        V = [(-70, 22), (-58, -6), (-32, -16), (-18, -40), (12, -46), (34, -28), (56, -26), (74, 4), (70, 24), (0, 30)]
        C = ((-24, 6), (26, 0))
        F = lambda p: (x + m * p[0] * q, y + p[1] * q)
        if opacity < 1:
            self.begin(f'opacity="{opacity:g}"')
        self.path("M" + "L".join(f"{rounded(F(v))}" for v in V) + "Z", base)
        T = {}
        for i, (u, v, w) in enumerate(
            (
                (0, 1, 0),
                (1, 2, 0),
                (2, 3, 0),
                (3, 4, 1),
                (4, 5, 1),
                (5, 6, 1),
                (6, 7, 1),
                (7, 8, 1),
                (8, 9, 1),
                (9, 0, 0),
            )
        ):
            T[c[(i * 3 + i // 4) % 4]] = (
                T.get(c[(i * 3 + i // 4) % 4], "") + f"M{rounded(F(V[u]))}L{rounded(F(V[v]))}L{rounded(F(C[w]))}Z"
            )
        for k, d in T.items():
            self.path(d, k, 0.45)
        if opacity < 1:
            self.end()

    def houses(self, hs, y, c, lights, opacity=0.8, x=-10, w=84, chance=0.42):
        """A row of houses with lit windows; hs = heights."""
        d = ""
        L = {}
        for i, h in enumerate(hs):
            d += f"M{x} {y - h}h{w}V660h-{w}z"
            k = lights[i % len(lights)]
            if h > 46:
                L[k] = L.get(k, "") + "".join(
                    f"M{x + 14 + u * 14} {v}h0"
                    for v in range(int(y - h) + 18, y + 40, 20)
                    for u in range((w - 14) // 14)
                    if self.random.random() < chance
                )
            x += w - 1
        self.path(d, c)
        for k, d in L.items():
            self.path(d, stroke=k, width=6.5, opacity=opacity)

    def bulbs(self, pts, c="#FFE9A0", step=3, q=12, wire="#170A30"):
        """Light bulbs on a sagging wire."""
        sp = spline(pts, 10)[1::step]
        self.path(f"M{exact(pts[0])}" + smooth(pts), stroke=wire, width=2.6)
        d = "".join(f"M{x:.0f} {y + q * 0.7:.0f}h0" for x, y in sp)
        self.path(d, stroke=c, width=q * 3, opacity=0.12)
        self.path(d, stroke=c, width=q * 1.8, opacity=0.2)
        self.path(d, stroke=lighter(c, 0.4), width=q)

    def folds(self, x0, x1, n, y0, y1, c, lit=0.5, pull=0):
        """Curtain folds from x0 to x1; pull = how far their foot is drawn aside."""
        w = (x1 - x0) / n
        f = self.linear(
            [(0, deeper(c, 0.62)), (0.3, lighter(c, 0.12 * lit * 2)), (0.5, c), (1, deeper(c, 0.7))], 0, 0, 1, 0
        )
        for i in range(n):
            x = x0 + i * w
            k = pull * (i + 0.5) / n
            o = 6 * math.sin(i * 2.1)
            self.path(
                f"M{x:.0f} {y0:.0f}"
                f"C{x + o:.0f} {y0 + (y1 - y0) * 0.4:.0f} {x - k * 0.5 - o:.0f} {y0 + (y1 - y0) * 0.7:.0f} "
                f"{x - k:.0f} {y1:.0f}"
                f"L{x + w + 1 - k:.0f} {y1:.0f}"
                f"C{x + w + 1 - k * 0.5 - o:.0f} {y0 + (y1 - y0) * 0.7:.0f} {x + w + 1 + o:.0f} "
                f"{y0 + (y1 - y0) * 0.4:.0f} {x + w + 1:.0f} {y0:.0f}Z",
                f,
            )

    def boards(self, y, c0, c1, vx=568, vy=200, opacity=0.3, gap=86):
        """A wooden floor that runs to the vanishing point."""
        self.rect(0, y, W, H - y, self.linear([(0, c0), (1, c1)]))
        self.path(
            "".join(f"M{vx + (x - vx) * (y - vy) / (640 - vy):.0f} {y}L{x:.0f} 640" for x in range(-1100, 2300, gap)),
            stroke=NIGHT,
            width=1.6,
            opacity=opacity,
        )

    # ============================================================ places: live themes
    def northern_stage(self):
        """Green light drifts behind the singers while their breath turns to clouds."""
        self.sky("#020B22", "#05283F", "#0C5A66", "#4FB8A8", "#BFF3DC", h=480)
        self.spray(120, 2.2, opacity=0.8, box=(0, 0, 1136, 320))
        self.spray(24, 4.2, "#D8FFF2", 0.9, (0, 0, 1136, 240))
        self.aurora(
            [
                (-60, 330),
                (90, 250),
                (250, 310),
                (430, 230),
                (600, 290),
                (760, 215),
                (900, 300),
                (1050, 235),
                (1200, 320),
            ],
            290,
            "#2FE0A8",
            0.95,
        )
        self.aurora(
            [(-60, 190), (120, 250), (330, 170), (560, 210), (800, 150), (1000, 225), (1200, 160)],
            150,
            "#7A6BFF",
            0.6,
            3,
        )
        self.peaks(
            [
                (-20, 430),
                (70, 350),
                (170, 412),
                (260, 330),
                (372, 424),
                (470, 386),
                (568, 430),
                (680, 380),
                (790, 426),
                (900, 322),
                (1010, 416),
                (1084, 356),
                (1156, 424),
            ],
            "#1F6A80",
            "#BFF3E4",
            "#124458",
            500,
        )
        self.mist(380, 110, "#CFFFEF", 0.4)
        self.pines(
            [
                (18, 500, 130),
                (74, 508, 96),
                (124, 500, 70),
                (176, 504, 50),
                (1120, 504, 140),
                (1066, 508, 100),
                (1014, 502, 74),
                (958, 504, 52),
            ],
            "#062A38",
        )
        self.sky("#BFEFE8", "#5FB0B8", "#0E3A52", y=486, h=154)
        self.path("M-20 486H1156V494C800 510 336 510 -20 494Z", "#F2FFFB")
        self.path("M-60 660C-60 560 250 528 568 528S1196 560 1196 660Z", "#08263A")
        self.path(
            "M-60 648C-60 552 250 520 568 520S1196 552 1196 648Z",
            self.linear([(0, "#E6FFF8"), (0.16, "#7FCFC8"), (1, "#155066")]),
        )
        self.line("M-60 648C-60 552 250 520 568 520S1196 552 1196 648", "#4BE3C0", 4)
        for x, q in ((70, 1), (250, 0.7), (886, 0.7), (1066, 1)):
            m = 1 if x < 568 else -1
            y = 560 if q == 1 else 534
            self.beam(x, y - 40 * q, x + m * 150, -60, 9 * q, 80, "#BFFFE9", 0.55)
            self.path(
                f"M{x - 11 * q:g} {y - 46 * q:g}l{5 * q:g} {46 * q:g}h{12 * q:g}l{5 * q:g} {-46 * q:g}z", "#0A2C40"
            )
            self.ellipse(x, y - 46 * q, 12 * q, 5 * q, "#F2FFFB")
            self.halo(x, y - 46 * q, 44 * q, "#9BFFE0", 0.7)
        for x, y, q in ((330, 380, 60), (404, 356, 40), (800, 372, 58), (742, 350, 38), (60, 440, 70), (1090, 430, 76)):
            self.pool(x, y, q * 1.7, q, "#FFFFFF", 0.3)

    def drifting_ice(self):
        """The stage floats away, and everyone sings on."""
        self.sky("#0C0A36", "#2C1F7A", "#7A4AC8", "#FF9AC8", "#FFD8C8", h=400)
        self.spray(90, 2.2, opacity=0.8, box=(0, 0, 1136, 260))
        self.spray(16, 4.4, "#F0DCFF", 0.9, (0, 0, 1136, 200))
        self.halo(820, 300, 300, "#FFD0E0", 0.8)
        self.ellipse(820, 300, 44, fill="#FFF3EC")
        for y, c, o in ((150, "#FF9AD0", 0.35), (216, "#B08AFF", 0.4), (268, "#FFC0D0", 0.4)):
            self.path(
                f"M-20 {y}C160 {y - 26} 240 {y + 10} 420 {y - 4}"
                f"S760 {y - 34} 1156 {y - 10}L1156 {y - 2}"
                f"C760 {y - 18} 600 {y + 12} 420 {y + 8}S120 {y + 6} -20 {y + 12}Z",
                c,
                o,
            )
        self.peaks(
            [(-20, 388), (60, 352), (150, 386), (240, 362), (330, 392), (470, 376), (600, 394), (1156, 396)],
            "#8A6AD0",
            "#FFC8DC",
            "#6A4AB8",
            410,
        )
        self.path("".join(f"M{x} 389h0" for x in (118, 132, 150, 176, 190, 214, 262, 280)), stroke="#FFE9A0", width=5)
        self.sky("#FFB8CC", "#9A6AD8", "#3A2A96", "#150F4A", y=394, h=246)
        self.ripples(398, 630, 150, "#FFE3F0", 0.4)
        self.shimmer(820, 400, 640, 150, "#FFF3EC", 0.75, 34)
        for x, y, q, m in (
            (70, 440, 1.5, 1),
            (1080, 452, 1.7, -1),
            (300, 430, 0.8, -1),
            (950, 424, 0.6, 1),
            (500, 420, 0.5, 1),
        ):  # icebergs
            F = lambda u, v: (x + m * u * q, y + v * q)
            self.path(moved("M -70 8 L -52 -40 L -30 -62 L -8 -96 L 16 -70 L 30 -76 L 62 -20 L 78 8 Z", F), "#C8C0FF")
            self.path(moved("M -8 -96 L 16 -70 L 8 8 L -70 8 L -52 -40 L -30 -62 Z", F), "#F6F0FF")
            self.path(moved("M -8 -96 L -30 -62 L -22 8 L 8 8 Z", F), "#FFD0E4", 0.7)
            self.path(moved("M 30 -76 L 62 -20 L 40 8 L 78 8 Z", F), "#7A6AD8", 0.7)
            self.path(moved("M -70 8 L 78 8 L 50 34 L -44 34 Z", F), "#E8DCFF", 0.28)
        self.path("M-40 660L30 592L190 566L420 556L700 560L930 552L1090 580L1180 660Z", "#8A7AE0")
        self.path(
            "M-40 640L30 576L190 550L420 540L700 544L930 536L1090 564L1180 640Z",
            self.linear([(0, "#FFFFFF"), (0.5, "#D8CCFF"), (1, "#8F7AE0")]),
        )
        self.path("M190 550L260 640H120ZM700 544L640 640H820ZM930 536L1000 640H1090Z", "#FFFFFF", 0.3)
        self.line("M30 576L190 550L420 540L700 544L930 536L1090 564", "#B06BFF", 3.4)
        self.spray(18, 7, "#FFFFFF", 0.9, (60, 540, 1080, 560))
        for x, y in ((-6, 470), (1142, 470)):
            self.beam(x, y, 568, 60, 8, 70, "#E8D0FF", 0.35)

    def nine_lights(self):
        """One star lights up for every line they sing."""
        self.sky("#01061E", "#061A4A", "#0E4A8E", "#35A8D8", "#BFF0FF", h=470)
        self.spray(150, 2, opacity=0.7, box=(0, 0, 1136, 340))
        self.spray(30, 3.6, "#CFF3FF", 0.8, (0, 0, 1136, 300))
        self.aurora(
            [(-60, 280), (160, 350), (360, 290), (568, 360), (780, 290), (980, 345), (1200, 270)], 170, "#2A7AE8", 0.7
        )
        N = [(58, 236), (164, 150), (286, 92), (424, 56), (568, 44), (712, 56), (850, 92), (972, 150), (1078, 236)]
        self.path("M" + "L".join(f"{exact(q)}" for q in N), stroke="#BFF0FF", width=1.6, opacity=0.45)
        for i, (x, y) in enumerate(N):
            q = (1, 0.9, 0.95, 0.8, 0.7, 0.8, 0.95, 0.9, 1)[i]
            self.rect(x - 20 * q, y, 40 * q, 470 - y, self.linear([(0, "#9BEBFF", 0.5 * q), (1, "#35D0FF", 0)]))
            self.rect(x - 5 * q, y, 10 * q, 470 - y, self.linear([(0, "#FFFFFF", 0.8 * q), (1, "#BFF0FF", 0.05)]))
            self.glint(x, y, 30 * q, "#7FE6FF", 0.9)
        self.peaks(
            [
                (-20, 440),
                (80, 372),
                (190, 436),
                (300, 386),
                (420, 440),
                (568, 410),
                (700, 442),
                (830, 384),
                (940, 436),
                (1060, 366),
                (1156, 430),
            ],
            "#2A6AB0",
            "#D8F6FF",
            "#184A8A",
            480,
        )
        self.mist(400, 100, "#DFF8FF", 0.45)
        self.sky("#D8F6FF", "#6ABCE0", "#1A4A8E", "#08163E", y=466, h=174)
        for x, y in N:
            self.shimmer(x + (x - 568) * 0.06, 474, 640, 30, "#FFFFFF", 0.55, 13)
        self.path("M-20 660V600C200 560 420 610 568 590S940 556 1156 604V660Z", "#E9FAFF", 0.95)
        self.path("M-20 660V626C200 590 420 640 568 616S940 586 1156 632V660Z", "#8FC8E8", 0.8)
        self.pines([(30, 606, 120), (90, 596, 84), (1112, 610, 130), (1046, 594, 90)], "#0B2A5A")

    def neon_rain(self):
        """Pink drops fall upward whenever the chorus begins."""
        self.sky("#0D0730", "#3A1470", "#A8247E", "#FF6FA8", h=470)
        self.pool(568, 420, 520, 260, "#FF9AC8", 0.7)
        self.houses(
            (230, 170, 250, 140, 190, 110, 90, 100, 130, 180, 150, 240, 180, 220),
            470,
            "#5A1F86",
            ("#FF8AC0", "#7FE6FF", "#FFD84A"),
            0.5,
        )
        self.mist(330, 160, "#FF8AC8", 0.4)
        for m in (1, -1):  # two house fronts with their signs
            X = lambda x: x if m > 0 else W - x
            self.path(
                f"M{X(-10):g} -10L{X(236):g} -10L{X(236):g} 130L{X(236):g} 470L{X(150):g} 660L{X(-10):g} 660Z",
                "#1A0B40",
            )
            self.path(f"M{X(236):g} -10L{X(300):g} -10L{X(300):g} 470L{X(236):g} 500Z", "#2E1258")
            self.path(
                "".join(f"M{X(254):g} {y:g}h0M{X(282):g} {y:g}h0" for y in range(30, 460, 40)),
                stroke="#FFD84A",
                width=10,
                opacity=0.55,
            )
            self.path(
                "".join(f"M{X(-10):g} {y:g}H{X(236):g}" for y in range(18, 470, 18)),
                stroke="#3A1C6A",
                width=2,
                opacity=0.6,
            )
            self.path(f"M{X(30):g} 470V412H{X(110):g}V470M{X(136):g} 470V424H{X(210):g}V470", "#5A1F86")
            self.path(f"M{X(14):g} 410Q{X(70):g} 392 {X(126):g} 410V420H{X(14):g}Z", "#FF4F9A")
        L = self.line
        L("M60 92C96 92 108 130 84 152C62 172 24 160 22 128C20 104 40 92 60 92M60 92C56 76 66 64 84 64", "#C6F24A", 4)
        L("M124 60H206V140H124ZM138 76H192M138 92H180M138 108H192M138 124H170", "#35D0FF", 3)
        L("M40 230L64 206L88 230V300H40ZM110 214H212M110 236H190M110 258H204", "#FF4F9A", 4)
        L("M24 372H200L216 388L200 404H24Z", "#FFC94A", 4)
        L("M1076 70C1040 92 1040 148 1076 170C1112 148 1112 92 1076 70ZM1076 70V170M1048 120H1104", "#FF4F9A", 4)
        L("M940 64H1012V150H940ZM976 64V150M940 107H1012", "#C6F24A", 3)
        L(
            "M930 220C954 196 984 196 1008 220S1062 244 1086 220M930 246C954 222 984 222 1008 246S1062 270 1086 246",
            "#35D0FF",
            4,
        )
        L("M1112 330H946L930 346L946 362H1112", "#FFC94A", 4)
        self.sky("#8A2A86", "#3A1468", "#0D0730", y=466, h=174)
        for x, c in (
            (60, "#C6F24A"),
            (160, "#35D0FF"),
            (110, "#FF4F9A"),
            (250, "#FFC94A"),
            (1070, "#FF4F9A"),
            (980, "#C6F24A"),
            (1020, "#35D0FF"),
            (900, "#FFC94A"),
            (470, "#FF9AC8"),
            (660, "#FF9AC8"),
        ):
            self.shimmer(x, 476, 640, 74, c, 0.65, 18)
        self.ripples(474, 640, 60, "#FFC0E0", 0.3)
        d = ""
        D = ""
        for i in range(74):  # drops: round above, pointed below
            x, y = self.random.uniform(0, W), self.random.uniform(0, 620)
            q = self.random.choice((3, 4, 6, 8))
            d += (
                f"M{x:.0f} {y:.0f}c-{q * 0.6:g} -{q:g} -{q:g} -{q * 2.4:g} 0 -{q * 2.6:g}"
                f"s{q:g} {q * 1.6:g} 0 {q * 2.6:g}z"
            )
            D += f"M{x:.0f} {y + 3:.0f}v{q * 5:.0f}"
        self.path(D, stroke="#FF8AC8", width=1.8, opacity=0.55)
        self.path(d, "#FFD0E8", 0.95)

    def rooftop_picnic(self):
        """Lemonade, a small speaker and the best view in town."""
        self.sky("#3A2A8A", "#A84A9A", "#FF8A7A", "#FFC86A", "#FFF0B0", h=480)
        self.halo(300, 392, 360, "#FFF3B0", 0.9)
        self.ellipse(300, 392, 54, fill="#FFFCE0")
        self.spray(40, 2.4, opacity=0.8, box=(0, 0, 1136, 130))
        for y, x, w, c in (
            (120, 160, 300, "#FFB0A0"),
            (176, 700, 380, "#FFC0A0"),
            (236, 60, 260, "#FFE0A8"),
            (262, 860, 320, "#FFE0A8"),
            (96, 900, 200, "#D88ACA"),
        ):
            self.path(
                f"M{x} {y}h{w}c20 0 20 -16 0 -16h-{int(w * 0.4)}c-10 -18 -60 -18 -70 0"
                f"h-{int(w * 0.45)}c-24 0 -24 16 0 16z",
                c,
                0.6,
            )
        self.houses(
            (90, 130, 70, 150, 110, 60, 50, 60, 100, 140, 90, 160, 120, 140),
            470,
            "#C85A8A",
            ("#FFF0B0",),
            0.7,
            chance=0.25,
        )
        self.houses(
            (150, 90, 170, 120, 60, 36, 26, 30, 50, 110, 170, 100, 190, 130),
            500,
            "#6A2A7A",
            ("#FFE27A", "#FFB08A"),
            0.85,
            -40,
        )
        self.path("M120 410V372L150 352L180 372V410M112 380H188", stroke="#3A1A5A", width=6)
        self.path("M116 376h68v-30h-68z", "#3A1A5A")
        self.rect(-5, 492, 1146, 150, self.linear([(0, "#4A2A7A"), (1, "#1E1246")]))
        self.rect(-5, 484, 1146, 12, "#FFB07A")
        self.path("".join(f"M{x} 496V532" for x in range(14, 1136, 36)), stroke="#8A4A8A", width=4, opacity=0.7)
        self.path("M-5 532H1141", stroke="#8A4A8A", width=5)
        self.bulbs([(-10, 70), (250, 170), (568, 84), (886, 170), (1146, 70)], "#FFE9A0", 3, 12)
        for x, q in ((60, 1.35), (1070, 1.45), (930, 0.95), (208, 0.9)):
            self.path(f"M{x:g} 560V{560 - 110 * q:g}", stroke="#5A2A3A", width=10)
            self.path(
                "".join(
                    f"M{x + u * q:.0f} {440 + (1.2 - q) * 70 + v * q:.0f}h0"
                    for u, v in ((-36, 10), (36, 10), (0, -34), (-24, -16), (26, -18), (0, 12))
                ),
                stroke="#2F8A4A",
                width=60 * q,
            )
            self.path(
                "".join(
                    f"M{x + u * q:.0f} {432 + (1.2 - q) * 70 + v * q:.0f}h0" for u, v in ((-30, 2), (10, -28), (28, 12))
                ),
                stroke="#6AC85A",
                width=26 * q,
                opacity=0.7,
            )
            self.path(
                "".join(
                    f"M{x + u * q:.0f} {446 + (1.2 - q) * 70 + v * q:.0f}h0"
                    for u, v in ((-40, 4), (8, -44), (30, 8), (-8, 18), (44, -20))
                ),
                stroke="#FFE03A",
                width=18 * q,
            )
            self.path(f"M{x - 24 * q:g} 604L{x - 32 * q:g} 548H{x + 32 * q:g}L{x + 24 * q:g} 604Z", "#FF6F5A")
            self.path(f"M{x - 33 * q:g} 548H{x + 33 * q:g}", stroke="#FFB08A", width=8)
        self.path("M300 660L380 566H760L840 660Z", "#FFF3DC")
        self.path(
            "M340 612H800M318 640H820M420 566L352 660M500 566L462 660M580 566V660M660 566L690 660M730 566L800 660",
            stroke="#FF5F93",
            width=11,
            opacity=0.75,
        )
        self.path("M404 590v-34c0 -12 34 -12 34 0v34z", "#FFF7B0", 0.9)
        self.path("M438 564c16 0 16 18 0 18M400 552h42", stroke="#FFFFFF", width=4)
        self.rect(684, 544, 70, 44, "#3A2A8A", 1, 10)
        self.ellipse(704, 566, 13, fill="#C6F24A")
        self.ellipse(736, 566, 13, fill="#C6F24A")
        self.ellipse(704, 566, 5, fill="#3A2A8A")
        self.ellipse(736, 566, 5, fill="#3A2A8A")

    def curtain_rise(self):
        """The curtain opens a hand's width, and someone looks right at you."""
        self.rect(0, 0, W, H, "#16040F")
        self.rect(700, 0, 420, 560, self.linear([(0, "#FF9AA8"), (0.5, "#FFF0E6"), (1, "#FFC8A8")]))
        self.folds(-20, 800, 15, -10, 560, "#B01E44", 0.5, -40)
        self.folds(1020, 1180, 3, -10, 560, "#B01E44", 0.6, 20)
        self.line("M800 -10C806 180 824 360 840 560", "#FF8A9A", 3, 0.9)
        self.line("M1020 -10C1016 190 1006 380 1000 560", "#FF8A9A", 3, 0.9)
        self.path(
            "".join(f"M{x} -20C{x + 20} 96 {x + 120} 96 {x + 142} -20Z" for x in range(-30, 1136, 138)),
            self.linear([(0, "#5A0E28"), (0.8, "#C8324E"), (1, "#FF8A90")]),
        )
        self.path(
            "".join(f"M{x} -20C{x + 20} 96 {x + 120} 96 {x + 142} -20" for x in range(-30, 1136, 138)),
            stroke="#FFC94A",
            width=4.4,
            opacity=0.85,
        )
        self.boards(552, "#7A2434", "#1A0612", 568, 300, 0.4)
        self.path("M838 552L1002 552L1240 660L520 660Z", self.linear([(0, "#FFF0DC", 0.95), (1, "#FFB08A", 0.25)]))
        self.path("M-10 552H1146", stroke="#FFB0A0", width=3, opacity=0.6)
        self.pool(900, 556, 330, 60, "#FFD0B8", 0.6)
        self.spray(60, 3, "#FFE9DC", 0.7, (780, 60, 1060, 540))
        self.spray(20, 2.4, "#FF9AA8", 0.5, (0, 200, 780, 540))
        for i in range(9):
            y = self.random.uniform(130, 500)
            self.rect(
                self.random.choice((0, 60, 180, 600, 660, 1040)),
                y,
                self.random.uniform(40, 150),
                self.random.choice((3, 5, 8)),
                self.random.choice(("#FF5D7D", "#6FA8FF", "#FFFFFF")),
                0.5,
            )

    def between_channels(self):
        """The picture flickers, but the wink gets through."""
        self.sky("#0A0A2A", "#1C1E5A", "#3A2A7A", "#6A2A6A")
        self.pool(568, 300, 640, 360, "#6FA8FF", 0.5)
        for y in range(40, 560, 92):  # more of them further back, asleep
            for x in range(330, 800, 96):
                self.rect(x + (y // 92 % 2) * 20, y, 84, 76, "#1A1848", 0.8, 9)
                self.rect(
                    x + 7 + (y // 92 % 2) * 20,
                    y + 7,
                    58,
                    62,
                    self.random.choice(("#2E3A8A", "#3A2F86", "#4A2A78", "#26306E")),
                    0.9,
                    7,
                )

        def tv(x, y, w, h, k):
            self.rect(x, y, w, h, self.linear([(0, "#3A3560"), (1, "#17132E")]), 1, 14)
            X, Y, Q, P = x + 10, y + 10, w - 38, h - 20
            c = ("#6FA8FF", "#FF5D7D", "#F5F3FF", "#9B7BFF")[k % 4]
            self.halo(X + Q / 2, Y + P / 2, w * 0.8, c, 0.35)
            self.rect(X, Y, Q, P, self.linear([(0, lighter(c, 0.5)), (1, mix(c, "#2A1A6A", 0.35))]), 1, 12)
            d = f"M{X + 4:g} {Y + 4:g}h{Q - 8:g}v{P - 8:g}h-{Q - 8:g}z"
            self.clip(d)
            if k % 4 == 0:
                self.path(
                    "".join(
                        f"M{X + self.random.uniform(0, Q):.0f} {Y + self.random.uniform(0, P):.0f}"
                        f"h{self.random.uniform(3, 20):.0f}"
                        for i in range(36)
                    ),
                    stroke="#FFFFFF",
                    width=3.4,
                    opacity=0.75,
                )
            if k % 4 == 1:
                self.path(
                    f"M{X:g} {Y + P / 2:g}"
                    f"C{X + Q * 0.2:g} {Y:g} {X + Q * 0.3:g} {Y:g} {X + Q / 2:g} {Y + P / 2:g}"
                    f"S{X + Q * 0.8:g} {Y + P:g} {X + Q:g} {Y + P / 2:g}",
                    stroke="#FFE3E9",
                    width=6,
                )
            if k % 4 == 2:
                for i in range(6):
                    self.rect(
                        X + i * Q / 6,
                        Y,
                        Q / 6 + 1,
                        P,
                        ("#FF5D7D", "#FFC94A", "#4BE39B", "#35D0FF", "#9B7BFF", "#F5F3FF")[i],
                        0.8,
                    )
            if k % 4 == 3:
                self.ellipse(X + Q / 2, Y + P / 2, P * 0.34, fill="none", more='stroke="#FFFFFF" stroke-width="5"')
                self.ellipse(X + Q / 2, Y + P / 2, P * 0.16, fill="#FFFFFF", opacity=0.8)
            self.path(
                "".join(f"M{X:g} {v:g}h{Q:g}" for v in range(int(Y) + 3, int(Y + P), 7)),
                stroke=NIGHT,
                width=2,
                opacity=0.22,
            )
            self.end()
            self.ellipse(x + w - 15, y + 26, 6.5, fill="#FFC94A")
            self.ellipse(x + w - 15, y + 48, 6.5, fill="#8A84C0")
            self.path(
                f"M{x + w - 20:g} {y + h - 34:g}h10M{x + w - 20:g} {y + h - 26:g}h10M{x + w - 20:g} {y + h - 18:g}h10",
                stroke="#8A84C0",
                width=2.4,
            )

        for i, q in enumerate(
            (
                (-40, 30, 196, 140),
                (164, 8, 170, 118),
                (-20, 178, 160, 116),
                (148, 134, 190, 148),
                (-50, 302, 210, 150),
                (168, 290, 156, 112),
                (-16, 460, 170, 122),
                (162, 410, 196, 142),
                (980, 20, 196, 140),
                (800, 12, 172, 120),
                (996, 168, 160, 116),
                (796, 140, 192, 142),
                (976, 292, 210, 150),
                (812, 290, 156, 112),
                (982, 450, 190, 130),
                (780, 410, 194, 142),
            )
        ):
            tv(*q, (i * 3 + i // 4) % 4)
        self.boards(560, "#2A2058", "#0A0820", 568, 330, 0.4, 100)
        self.path("M-10 560H1146", stroke="#6FA8FF", width=3, opacity=0.6)
        for x, c in ((80, "#6FA8FF"), (260, "#FF5D7D"), (880, "#9B7BFF"), (1060, "#6FA8FF")):
            self.pool(x, 596, 190, 30, c, 0.5)
        for i in range(20):
            self.rect(
                self.random.choice((-20, 60, 240, 300, 700, 790, 960)),
                self.random.uniform(20, 540),
                self.random.uniform(60, 210),
                self.random.choice((3, 5, 9, 13)),
                self.random.choice(("#FF5D7D", "#6FA8FF", "#FFFFFF")),
                round(self.random.uniform(0.35, 0.75), 2),
            )

    def letters_in_flight(self):
        """Paper planes circle the group and always find their way back."""
        self.sky("#2A3AA0", "#7A7AE0", "#FFA88A", "#FFD8A0", "#FFF3D8")
        self.halo(568, 430, 480, "#FFF6DC", 0.9)
        self.ellipse(568, 430, 60, fill="#FFFDF0", opacity=0.9)
        self.spray(50, 2.4, opacity=0.8, box=(0, 0, 1136, 170))
        for x, y, q, m in (
            (120, 110, 1.7, 1),
            (330, 60, 0.9, -1),
            (1030, 130, 1.9, -1),
            (800, 70, 1, 1),
            (260, 290, 1.1, -1),
            (890, 300, 1.2, 1),
            (40, 400, 1.5, 1),
            (1110, 420, 1.6, -1),
        ):
            self.cloud(x, y, q, m)
        for d in (
            "M-10 250C120 170 330 150 420 230S330 360 210 300S120 130 300 110S560 120 690 70S1000 40 1150 90",
            "M1150 250C1010 330 820 330 760 250S850 110 960 170S1010 330 880 380S560 360 420 420S120 500 -10 470",
        ):
            self.path(d, stroke="#FFFFFF", width=4.4, more='stroke-dasharray="1 15"', opacity=0.95)
        for x, y, q, t in (
            (424, 246, 34, 76),
            (206, 298, 30, 200),
            (300, 110, 38, -6),
            (690, 70, 30, -14),
            (758, 236, 34, -98),
            (962, 172, 42, 40),
            (880, 380, 36, 160),
            (1090, 262, 30, 150),
            (120, 208, 30, -28),
            (420, 420, 26, 170),
        ):
            self.plane(x, y, q, t)
        for x, y, q, t in (
            (60, 250, 1.1, -16),
            (384, 330, 0.7, 14),
            (1066, 330, 1.15, 12),
            (820, 190, 0.7, -20),
            (160, 430, 0.8, 20),
            (980, 470, 0.8, -14),
        ):
            self.letter(x, y, q, t)
        for j, (y, c0, c1, c2) in enumerate(
            (
                (500, "#B0A0F0", "#D0C4FF", "#8A7AD8"),
                (560, "#FF9A6A", "#FFC49A", "#E8703F"),
                (612, "#3F55C8", "#5C78F0", "#2A3A9A"),
            )
        ):
            Q = [
                (x, y - 60 * (0.5 + 0.5 * math.sin(x / 130 + j * 2.2)) * (1 if i % 2 else 0.55))
                for i, x in enumerate(range(-60, 1260, 110))
            ]
            self.path("M-20 660L" + "L".join(f"{rounded(q)}" for q in Q) + "L1156 660Z", c0)
            for k, c in enumerate((c1, c2)):
                self.path(
                    "".join(
                        f"M{rounded(Q[i])}L{rounded(Q[i + 1])}L{Q[i][0] + 30:.0f} 660Z" for i in range(k, len(Q) - 1, 2)
                    ),
                    c,
                    0.75,
                )

    def desk_lamp_sky(self):
        """Three friends, one lamp and a sky cut out of cardboard."""
        self.sky("#0C1450", "#1F2F96", "#3A55D0", "#5C7AE8")
        self.pool(250, 180, 620, 460, "#FFE0A0", 0.55)
        for j, (y, c) in enumerate(
            ((150, "#16216E"), (110, "#1F2F8E"), (72, "#2A3EB0"))
        ):  # layers of cardboard, scalloped
            self.path(
                "M-20 -20"
                + "".join(
                    (f"V{y}Q{x + 46} {y + 54} {x + 92} {y}" if x < 0 else f"Q{x + 46} {y + 54} {x + 92} {y}")
                    for x in range(-20 - j * 30, 1136, 92)
                )
                + "V-20Z",
                NIGHT,
                0.28,
                more='transform="translate(0 7)"',
            )
            self.path(
                "M-20 -20"
                + "".join(
                    (f"V{y}Q{x + 46} {y + 54} {x + 92} {y}" if x < 0 else f"Q{x + 46} {y + 54} {x + 92} {y}")
                    for x in range(-20 - j * 30, 1136, 92)
                )
                + "V-20Z",
                c,
            )

        def hang(x, y, q, d, c):
            self.path(f"M{x:g} -10V{y - q * 0.8:g}", stroke="#DCE4FF", width=1.8, opacity=0.6)
            self.path(moved(d, lambda u, v: (x + u * q / 20 + 6, y + v * q / 20 + 9)), NIGHT, 0.3)
            self.path(moved(d, lambda u, v: (x + u * q / 20, y + v * q / 20)), c)
            self.path(moved(d, lambda u, v: (x + u * q / 20, y + v * q / 20)), stroke="#FFFFFF", width=2, opacity=0.5)

        ST = star(0, 0, 22, 10).replace("L", " L ").replace("M", "M ").replace("Z", " Z")
        MO = "M 8 -22 C -14 -20 -26 -4 -20 12 C -14 26 8 28 18 14 C 2 16 -8 6 -6 -6 C -4 -14 2 -20 8 -22 Z"
        for x, y, q, c in (
            (60, 300, 30, "#FFD86A"),
            (130, 190, 22, "#FFF0C0"),
            (210, 330, 18, "#FFC08A"),
            (330, 230, 26, "#FFE9A0"),
            (430, 150, 15, "#FFF0C0"),
            (700, 160, 16, "#FFF0C0"),
            (800, 250, 28, "#FFD86A"),
            (900, 140, 20, "#FFF0C0"),
            (1090, 260, 32, "#FFE9A0"),
            (1010, 350, 18, "#FFC08A"),
            (30, 150, 14, "#FFF0C0"),
            (1116, 130, 14, "#FFF0C0"),
        ):
            self.halo(x, y, q * 2.4, c, 0.45)
            hang(x, y, q, ST, c)
        self.halo(990, 210, 150, "#FFE9C0", 0.6)
        hang(990, 206, 58, MO, "#FFF3D0")
        for x, y, q, m in ((100, 450, 1.5, 1), (1050, 456, 1.6, -1), (300, 470, 0.9, 1), (850, 470, 0.9, -1)):
            self.cloud(x, y, q, m, ("#B8C8FA", "#FFE0B8", "#8FA8F0", "#FFFFFF"), "#F2F5FF")
        self.path("M-20 536H1156V660H-20Z", self.linear([(0, "#E8A868"), (0.2, "#B8703F"), (1, "#4A2440")]))
        self.path("M-20 536H1156", stroke="#FFE0B0", width=5)
        self.path(
            "".join(
                f"M{int(self.random.uniform(-60, 1000))} {y}h{int(self.random.uniform(80, 300))}"
                for y in range(552, 640, 9)
            ),
            stroke="#6A3420",
            width=2,
            opacity=0.35,
        )
        self.path("M36 540L66 400L190 330", stroke="#2A1A4A", width=13)
        self.path("M36 540L66 400L190 330", stroke="#FF7A4A", width=8)
        self.ellipse(66, 400, 11, fill="#FFE0B0")
        self.path("M-4 546C-4 526 76 526 76 546Z", "#FF7A4A")
        self.beam(214, 352, 420, 640, 30, 250, "#FFF0C0", 0.75)
        self.path("M168 326L206 300L268 352L196 384Z", "#FF7A4A")
        self.path("M196 384L268 352C270 372 222 396 196 384Z", "#FFFBE0")
        self.begin('transform="translate(930 590) rotate(-18)"')
        self.add(
            '<path d="M-60 -5H50L66 0L50 5H-60Z" fill="#FFD84A"/><path d="M50 -5L66 0L50 5Z" fill="#FFF0D0"/>'
            '<path d="M-60 -5H-48V5H-60Z" fill="#FF8AA8"/>'
        )
        self.end()
        self.path(star(1040, 594, 26, 11), "#5C78F0")
        self.path(star(1032, 588, 26, 11), "#8FB0FF")

    def floating_lights(self):
        """Thirteen lights drift past, each with a face you know."""
        self.sky("#0A0A28", "#2A1A4E", "#8A3A4E", "#F0904A", "#FFD890", h=320)
        self.spray(80, 2.2, "#FFE9B0", 0.8, (0, 0, 1136, 190))
        self.pool(568, 300, 620, 200, "#FFC870", 0.8)
        self.path(
            "M-20 330V250C100 210 180 260 300 262S460 286 568 292S800 280 860 256S1040 210 1156 250V330Z", "#5A2A50"
        )
        self.path("M-20 330V286C120 260 240 300 360 304S780 306 900 290S1060 262 1156 290V330Z", "#3A1A40")
        self.path(
            "".join(
                f"M{x} {int(306 - abs(x - 568) * 0.03 + self.random.uniform(-6, 4))}h0" for x in range(20, 1130, 26)
            ),
            stroke="#FFD27A",
            width=5,
            opacity=0.9,
        )
        self.sky("#FFC07A", "#B8503F", "#4A1E4E", "#0E0A2C", y=314, h=326)
        self.ripples(318, 640, 110, "#FFD8A0", 0.35)
        for x in range(30, 1130, 74):
            self.shimmer(x, 322, 400, 12, "#FFE0A0", 0.4, 5)
        for m in (1, -1):  # willows
            X = lambda x: x if m > 0 else W - x
            self.path(
                "".join(
                    f"M{X(x):.0f} -10C{X(x + 16):.0f} 60 {X(x - 8):.0f} 120 {X(x + 10):.0f} {h:.0f}"
                    for x, h in (
                        (-4, 300),
                        (16, 250),
                        (38, 280),
                        (60, 210),
                        (84, 236),
                        (106, 170),
                        (130, 190),
                        (152, 120),
                        (178, 130),
                        (202, 70),
                    )
                ),
                stroke="#1A2A3A",
                width=7,
            )
            self.path(
                "".join(
                    f"M{X(x):.0f} -10C{X(x + 16):.0f} 60 {X(x - 8):.0f} 120 {X(x + 10):.0f} {h:.0f}"
                    for x, h in (
                        (6, 270),
                        (28, 230),
                        (50, 250),
                        (74, 190),
                        (96, 206),
                        (120, 150),
                        (142, 160),
                        (166, 100),
                    )
                ),
                stroke="#3F6A5A",
                width=3.4,
                opacity=0.9,
            )
        for x, y, q in (
            (452, 336, 0.42),
            (664, 342, 0.46),
            (560, 352, 0.5),
            (350, 362, 0.62),
            (776, 368, 0.66),
            (250, 402, 0.85),
            (880, 398, 0.85),
            (980, 446, 1.15),
            (140, 448, 1.15),
            (330, 500, 1.45),
            (800, 512, 1.5),
            (1060, 560, 2),
            (70, 570, 2),
        ):
            self.float_lamp(x, y, q, "#FFB850", 1)

    def thirteen_bridges(self):
        """On every bridge someone waits to sing the next line."""
        self.sky("#04202E", "#0E5A62", "#3FB8A8", "#BFF0C8", "#FFF0C0", h=330)
        self.pool(568, 270, 420, 220, "#FFF6D0", 0.9)
        self.spray(50, 2.4, opacity=0.8, box=(0, 0, 1136, 130))
        for m in (1, -1):
            X = lambda x: x if m > 0 else W - x
            for x, y, w, c in (
                (470, 232, 70, "#3F8A86"),
                (410, 200, 90, "#2F7276"),
                (330, 160, 110, "#225A62"),
                (230, 106, 130, "#17444E"),
                (110, 40, 160, "#0E303C"),
            ):
                self.path(f"M{X(x):g} 420V{y:g}H{X(x - w - 70):g}V420Z", c)
                self.path(
                    f"M{X(x + 16):g} {y + 4:g}L{X(x - 6):g} {y - 8:g}L{X(x - 34):g} {y - 40:g}"
                    f"H{X(x - w - 70):g}V{y + 4:g}Z",
                    mix(c, "#FF8A5A", 0.32),
                )
                self.path(
                    "".join(
                        f"M{X(x - u):g} {v:g}v9"
                        for v in range(y + 30, 400, 40)
                        for u in (20, 46, 72, 98)
                        if self.random.random() < 0.62
                    ),
                    stroke="#FFD88A",
                    width=11,
                    opacity=0.85,
                )
        self.sky("#CFEFC0", "#3FA8A0", "#0F4A58", "#041822", y=330, h=310)
        self.ripples(334, 640, 90, "#E8FFF0", 0.32)
        self.shimmer(568, 334, 640, 130, "#FFF3C0", 0.6, 22)
        for m in (1, -1):
            X = lambda x: x if m > 0 else W - x
            self.path(f"M{X(568):g} 327H{X(-10):g}V376Z", "#C8A878", 0.95)
            self.path(f"M{X(568):g} 328L{X(-10):g} 376V398Z", "#123A48")
            self.path(f"M{X(568):g} 328L{X(-10):g} 376", stroke="#FFE9B8", width=2.4)
            self.path(
                "".join(
                    f"M{X(568 - w):.0f} {330 + w * 0.085:.0f}v{w * 0.036:.0f}"
                    for w in (90, 130, 180, 240, 310, 390, 470)
                ),
                stroke="#0A2430",
                width=2,
                opacity=0.7,
            )
        for i in range(13):  # far to near, one seen through the other
            w = 25 * 1.285**i
            y, h, t = 328 + w * 0.085, w * 0.37, max(1.2, w * 0.014)
            c = mix("#5FB0A4", "#06202C", i / 12)
            self.path(
                f"M{568 - w:.0f} {y:.0f}Q568 {y - h * 2:.0f} {568 + w:.0f} {y:.0f}"
                f"L{568 + w * 0.93:.0f} {y + t:.0f}"
                f"Q568 {y - h * 2 + t * 3.6:.0f} {568 - w * 0.93:.0f} {y + t:.0f}Z",
                c,
            )
            self.path(
                f"M{568 - w:.0f} {y - t * 0.8:.0f}Q568 {y - h * 2 - t * 0.9:.0f} {568 + w:.0f} {y - t * 0.8:.0f}",
                stroke=mix(c, "#FFD88A", 0.6),
                width=round(max(0.8, w * 0.006), 1),
            )
            for e in (-1, 1):
                X, Y = 568 + e * w * 0.5, y - h * 0.78 - t * 1.6
                self.halo(X, Y, max(5, w * 0.085), "#FFC86A", 0.85)
                self.ellipse(X, Y, max(1.2, w * 0.011), fill="#FFF6D0")
        for x, y, q in ((70, 150, 26), (1066, 150, 26), (176, 250, 20), (960, 250, 20), (30, 300, 30), (1106, 300, 30)):
            self.lamp(x, y, q, "#FFB850", y - q - 40)
        self.path("M-20 660V560C120 520 220 560 300 660ZM1156 660V560C1016 520 916 560 836 660Z", "#04141E")
        self.path(
            "M-20 560C120 520 220 560 300 660M1156 560C1016 520 916 560 836 660", stroke="#3FD0C0", width=4, opacity=0.7
        )

    def midnight_sparks(self):
        """Sparks write the name of the song in the air for a second."""
        self.sky("#08061A", "#1E0E34", "#5A1A36", "#C8502E", "#FFA860", h=500)
        self.spray(60, 2, "#FFE0B0", 0.7, (0, 0, 1136, 260))
        self.pool(568, 490, 700, 200, "#FF8A3A", 0.7)
        self.path(
            "M-20 500V420L60 400V372L120 352L180 372V410H250V436H360V450H776V436H880V404H950V366L1010 344"
            "L1070 366V396H1156V500Z",
            "#1A0C28",
        )
        self.path(
            "".join(
                f"M{x} {y}v8"
                for x, y in (
                    (84, 408),
                    (112, 408),
                    (140, 408),
                    (212, 440),
                    (990, 404),
                    (1018, 404),
                    (1046, 404),
                    (910, 440),
                    (1110, 430),
                    (30, 440),
                )
            ),
            stroke="#FFC86A",
            width=9,
            opacity=0.85,
        )
        self.sky("#8A3A2E", "#3A1630", "#0C0618", y=490, h=150)
        self.ripples(496, 640, 60, "#FFB070", 0.3)
        W1 = [
            (-30, 330),
            (60, 190),
            (130, 110),
            (176, 150),
            (130, 270),
            (100, 330),
            (170, 250),
            (250, 190),
            (270, 240),
            (236, 310),
            (300, 290),
            (370, 200),
            (430, 130),
            (470, 150),
            (430, 230),
        ]
        W2 = [
            (1170, 380),
            (1090, 330),
            (1020, 200),
            (1050, 100),
            (1110, 130),
            (1070, 240),
            (980, 330),
            (900, 340),
            (880, 270),
            (930, 220),
            (970, 270),
            (920, 370),
            (820, 380),
            (740, 260),
            (700, 150),
        ]
        for P, c in ((W1, "#FF8A3A"), (W2, "#FFB84A")):  # the pen of light: thin where it began, hot where it is now
            n = len(P)
            for k, w in ((0, 2.4), (n // 3, 4), (n * 2 // 3, 6)):
                Q = P[k:]
                d = f"M{exact(Q[0])}" + smooth(Q)
                self.path(d, stroke=c, width=w * 9, opacity=0.07)
                self.path(d, stroke=c, width=w * 3.4, opacity=0.26)
                self.path(d, stroke="#FFF3D0", width=w)
            S = spline(P, 12)
            o = [""] * 3
            for i, (x, y) in enumerate(S):
                for j in range(3):
                    if self.random.random() < 0.16 + 0.42 * i / len(S):
                        a, q = self.random.uniform(0, 6.28), self.random.uniform(8, 26 + 44 * i / len(S))
                        l = self.random.uniform(3, 15)
                        o[j] += (
                            f"M{x + q * math.cos(a):.0f} {y + q * math.sin(a):.0f}"
                            f"q{l * 0.5 * math.cos(a):.0f} {l * 0.5 * math.sin(a):.0f} {l * math.cos(a):.0f} "
                            f"{l * math.sin(a) + l * 0.3:.0f}"
                        )
            for j, (k, w) in enumerate((("#FFF3D0", 1.6), ("#FFC86A", 2.2), ("#FF7A3A", 2.8))):
                self.path(o[j], stroke=k, width=w, opacity=0.9)
            self.glint(*P[-1], 40, "#FFD890", 1)
            a = [(t * 0.7 + self.random.uniform(-0.2, 0.2), self.random.uniform(34, 78)) for t in range(9)]
            self.path(
                "".join(
                    f"M{P[-1][0] + 16 * math.cos(t):.0f} {P[-1][1] + 16 * math.sin(t):.0f}"
                    f"L{P[-1][0] + q * math.cos(t):.0f} {P[-1][1] + q * math.sin(t):.0f}"
                    for t, q in a
                ),
                stroke="#FFE9B0",
                width=2.2,
                opacity=0.9,
            )
        for n, w, c, o in ((70, 3, "#FFD08A", 0.85), (30, 6, "#FF8A3A", 0.7), (14, 15, "#FF6A2E", 0.25)):
            self.spray(n, w, c, o, (0, 80, 1136, 600))

    # ============================================================ places: songs, darker, for the play screen
    def night(self, a=0.5, edge=0.2):
        """About 40 % Ink over a finished place, more where the lanes run."""
        self.quiet(a + 0.06, edge * 0.6, DUSK[self.group])
        self.vignette(0.2)

    def piece(self, start):
        """What was drawn since `start`, kept as a part that can be used again."""
        i = self.new_id()
        self.definitions.append(f'<g id="{i}">{"".join(self.elements[start:])}</g>')
        del self.elements[start:]
        return i

    def cut(self, d, part, x=0, y=0):
        i = self.new_id()
        self.definitions.append(f'<clipPath id="{i}"><path d="{d}"/></clipPath>')
        self.add(f'<g clip-path="url(#{i})"><use href="#{part}" x="{x:g}" y="{y:g}"/></g>')

    def ninefold(self):
        """Ninefold Sky: nine slices of one night, each a little later than the last."""
        n = len(self.elements)
        self.rect(
            -60, -80, 1260, 760, self.linear([(0, "#070B30"), (0.35, "#2B2A8C"), (0.7, "#0F6E8C"), (1, "#6ADCC8")])
        )
        self.spray(130, 2.4, opacity=0.85, box=(0, -40, 1136, 330))
        self.spray(20, 5, "#D8F6FF", 0.9, (0, 0, 1136, 260))
        self.aurora(
            [(-60, 330), (130, 270), (330, 350), (568, 290), (800, 350), (1000, 265), (1200, 335)], 280, "#4BE3C0", 0.9
        )
        self.aurora(
            [(-60, 210), (160, 260), (400, 190), (620, 240), (860, 180), (1040, 240), (1200, 190)],
            170,
            "#8C6BFF",
            0.8,
            2,
        )
        self.peaks(
            [
                (-20, 470),
                (80, 392),
                (190, 460),
                (290, 376),
                (410, 468),
                (568, 420),
                (720, 468),
                (850, 372),
                (960, 456),
                (1060, 386),
                (1156, 462),
            ],
            "#16307E",
            "#3F86C8",
            "#0E2060",
            720,
        )
        sky = self.piece(n)
        for i, (o, c, a) in enumerate(
            (
                (0, "#8C6BFF", 0.22),
                (-26, "#35D0FF", 0.1),
                (14, "#4BE3C0", 0.2),
                (-12, "#8C6BFF", 0.12),
                (6, "#35D0FF", 0),
                (-14, "#4BE3C0", 0.14),
                (16, "#8C6BFF", 0.2),
                (-28, "#35D0FF", 0.1),
                (2, "#4BE3C0", 0.22),
            )
        ):
            x = -134 + i * 141
            d = f"M{x + 130} -10H{x + 268}L{x + 141} 500H{x + 3}Z"
            self.cut(d, sky, 0, o)
            if a:
                self.path(d, c, a)
            self.path(f"M{x + 130} -10L{x + 3} 500", stroke="#D8F6FF", width=2.4, opacity=0.55)
            X, Y = x + 170 - (150 + abs(i - 4) * 22) * 0.25, 78 + abs(i - 4) ** 2 * 9
            self.glint(X, Y, 20 + (i % 3) * 5, "#9BEBFF", 0.8)
        self.sky("#BFF0F0", "#3F8AB8", "#0B1C4A", y=478, h=162)
        self.ripples(484, 640, 120, "#E8FFFF", 0.4)
        self.mist(440, 80, "#CFFFF6", 0.4)
        for i in range(9):
            self.shimmer(60 + i * 127, 484, 640, 46, ("#BFFFF0", "#D8CFFF", "#BFF0FF")[i % 3], 0.5, 12)
        self.night()

    def polar(self):
        """Polar Heartbeat: a pulse runs over the ice."""
        self.sky("#03122B", "#07304F", "#0F6E7A", "#3FC8A8", h=420)
        self.spray(90, 2.4, opacity=0.8, box=(0, 0, 1136, 240))
        for i, (y, c, h) in enumerate(((150, "#8C6BFF", 150), (230, "#35D0FF", 190), (320, "#4BE3C0", 230))):
            self.aurora([(x, y + 36 * math.sin(x / 190 + i * 1.7)) for x in range(-80, 1300, 110)], h, c, 0.75, i)
        self.peaks(
            [
                (-20, 404),
                (60, 350),
                (150, 398),
                (260, 336),
                (370, 404),
                (568, 384),
                (760, 404),
                (880, 330),
                (990, 398),
                (1080, 352),
                (1156, 402),
            ],
            "#135A74",
            "#9AF0DC",
            "#0A3A54",
            440,
        )
        self.sky("#BFFFEC", "#4FB8B8", "#0F4A66", "#06203A", y=408, h=232)
        self.mist(380, 70, "#DFFFF6", 0.6)
        C = [
            (568 + x * (1 + y * 1.6), 410 + y * 230)
            for y in (0.03, 0.12, 0.28, 0.55, 1.1)
            for x in (-900, -620, -380, -170, 40, 240, 470, 700, 980)
        ]
        self.path(
            "".join(f"M{rounded(C[k])}L{rounded(C[k + 9])}" for k in range(36) if self.random.random() < 0.7)
            + "".join(
                f"M{rounded(C[k])}L{C[k + 1][0]:.0f} {C[k + 1][1] + self.random.uniform(-8, 8):.0f}"
                for k in range(44)
                if k % 9 < 8 and self.random.random() < 0.6
            ),
            stroke="#E8FFFA",
            width=2.4,
            opacity=0.5,
        )
        d = (
            "M-20 300H70L96 318L122 300H150L172 330L204 150L240 400L268 262L286 300H330C420 300 716 300 806 300"
            "L850 300L868 262L896 400L932 150L964 330L986 300H1014L1040 318L1066 300H1156"
        )
        self.path(d, stroke="#4BE3C0", width=44, opacity=0.09)
        self.path(d, stroke="#4BE3C0", width=20, opacity=0.22)
        self.path(d, stroke="#BFFFEC", width=9, opacity=0.5)
        self.path(d, stroke="#FFFFFF", width=4.4)
        self.add(
            '<g transform="matrix(1 0 0 -.42 0 610)" opacity=".4">'
            f'<path d="{d}" stroke="#BFFFEC" stroke-width="9"/></g>'
        )
        for x, y in ((204, 150), (932, 150)):
            self.glint(x, y, 34, "#9BFFE0", 0.9)
        self.pines([(24, 470, 120), (76, 460, 80), (1112, 470, 130), (1060, 462, 84)], "#06263A")
        self.night(0.5, 0.16)

    def meridian(self):
        """Glass Meridian: a globe of glass stands in the sea."""
        self.sky("#0B0E3C", "#2A2490", "#5A4AC8", "#4FA0E0", "#BFE6FF", h=450)
        self.spray(130, 2.2, opacity=0.8, box=(0, 0, 1136, 300))
        self.aurora([(-60, 240), (200, 180), (460, 250), (720, 190), (960, 250), (1200, 180)], 170, "#B06BFF", 0.6)
        cx, cy, R = 568, 400, 372
        self.ellipse(
            cx,
            cy,
            R,
            fill=self.radial(
                [(0, "#9BD8FF", 0.34), (0.72, "#7A8CFF", 0.14), (0.93, "#BFE6FF", 0.34), (1, "#FFFFFF", 0.6)]
            ),
        )
        for k in (1, 0.86, 0.6, 0.28):
            self.ellipse(
                cx,
                cy,
                R * k,
                R,
                "none",
                more='stroke="#DFF3FF" stroke-width="%g" opacity="%g"' % ((5, 0.9) if k == 1 else (2.4, 0.55)),
            )
        for y in (-0.62, -0.3):
            q = math.sqrt(1 - y * y) * R
            self.ellipse(cx, cy + y * R, q, q * 0.13, "none", more='stroke="#DFF3FF" stroke-width="2.4" opacity=".5"')
        self.path(
            f"M{cx - R * 0.9:g} {cy - 90:g}"
            f"C{cx - R * 0.8:g} {cy - 220:g} {cx - R * 0.56:g} {cy - 300:g} {cx - R * 0.36:g} {cy - 330:g}",
            stroke="#FFFFFF",
            width=13,
            opacity=0.5,
        )
        self.ellipse(cx, cy, R * 1.09, R * 1.09, "none", more='stroke="#9BEBFF" stroke-width="1.6" opacity=".6"')
        for t in range(-170, 0, 17):
            a = math.radians(t)
            self.glint(cx + R * 1.09 * math.cos(a), cy + R * 1.09 * math.sin(a), 11, "#BFE6FF", 0.5)
        for m, c in (
            (1, ("#FF9AD0", "#FFC94A", "#4BE3C0", "#35D0FF", "#B06BFF")),
            (-1, ("#B06BFF", "#35D0FF", "#4BE3C0", "#FFC94A", "#FF9AD0")),
        ):  # light is broken on both sides
            for i, k in enumerate(c):
                X = lambda x: cx + m * x
                self.path(
                    f"M{X(R * 0.98):g} {cy - 60 + i * 7:g}L{X(640):g} {196 + i * 44:g}L{X(640):g} {240 + i * 44:g}Z",
                    k,
                    0.34,
                )
        self.sky("#BFE6FF", "#5A7AD8", "#1A1F6E", "#0A0C34", y=440, h=200)
        self.ripples(446, 640, 150, "#E8F6FF", 0.4)
        self.add(
            '<g transform="matrix(1 0 0 -.5 0 660)" opacity=".3"><path d="M196 400C196 195 363 28 568 28'
            'S940 195 940 400" stroke="#FFFFFF" stroke-width="8"/></g>'
        )
        self.shimmer(568, 446, 640, 240, "#FFFFFF", 0.45, 30)
        self.night(0.46, 0.16)

    def sugar(self):
        """Sugar Voltage: candy poles, sweet lightning."""
        self.sky("#1E0A40", "#6A1A86", "#E0408E", "#FF9AA8", h=480)
        self.pool(568, 440, 620, 260, "#FFD0C0", 0.7)
        for i, (x, y, w) in enumerate(
            ((60, 190, 300), (800, 150, 330), (360, 250, 240), (920, 300, 260), (-40, 330, 260))
        ):
            self.path(
                "".join(
                    f"M{x + u * w:g} {y - v * w:g}h0"
                    for u, v in ((0.1, 0), (0.28, 0.07), (0.48, 0.1), (0.68, 0.05), (0.88, 0))
                ),
                stroke=("#FF8AC8", "#C84AA8")[i % 2],
                width=w * 0.3,
                opacity=0.5,
            )

        def bolt(x, y, q, c):
            F = lambda u, v: (x + u * q, y + v * q)
            d = moved("M 12 -60 L -24 8 L -2 8 L -16 62 L 30 -14 L 6 -14 L 26 -60 Z", F)
            self.halo(x, y, 84 * q, c, 0.5)
            self.path(d, stroke=c, width=13, opacity=0.3)
            self.path(d, lighter(c, 0.5))
            self.path(d, stroke="#FFFFFF", width=3)

        bolt(150, 150, 1.7, "#C6F24A")
        bolt(330, 96, 0.9, "#35D0FF")
        bolt(986, 146, 1.8, "#FFD84A")
        bolt(808, 92, 0.9, "#FF8AC8")
        bolt(48, 330, 0.8, "#FF8AC8")
        bolt(1092, 336, 0.9, "#35D0FF")
        self.houses(
            (60, 90, 50, 80, 60, 40, 34, 30, 40, 56, 90, 60, 100, 70), 470, "#8A2A8E", ("#FFE27A", "#FF8AC0"), 0.7
        )
        self.sky("#FF8AB8", "#8A2A86", "#2A0E50", y=466, h=174)
        self.path(
            "".join(f"M{568 + (x - 568) * 0.28:.0f} 466L{x:.0f} 640" for x in range(-700, 1900, 118)),
            stroke="#FFD0E8",
            width=2,
            opacity=0.4,
        )
        self.path(
            "".join(f"M0 {y}H1136" for y in (472, 482, 498, 524, 564, 622)), stroke="#FFD0E8", width=2, opacity=0.35
        )
        for m in (1, -1):
            P = []
            for k in (0.24, 0.36, 0.55, 0.86, 1.35):
                x, y, h = 568 + m * 400 * k, 466 + 90 * k, 330 * k
                P.append((x, y - h, 13 * k))
            for j in (-1, 0, 1):
                self.path(
                    f"M{P[0][0] + j * 9 * 0.24:.0f} {P[0][1]:.0f}"
                    + "".join(
                        f"Q{(a[0] + b[0]) / 2 + j * b[2]:.0f} {(a[1] + b[1]) / 2 + b[2] * 3.4:.0f} "
                        f"{b[0] + j * b[2] * 1.7:.0f} {b[1]:.0f}"
                        for a, b in zip(P, P[1:])
                    ),
                    stroke=("#7FE6FF", "#FFD84A", "#FF9AD0")[j + 1],
                    width=3,
                    opacity=0.95,
                )
            for k in (0.24, 0.36, 0.55, 0.86, 1.35):
                x, y, h, w = 568 + m * 400 * k, 466 + 90 * k, 330 * k, 15 * k
                self.rect(x - w, y - h, 2 * w, h, "#FFF6FA", 1, w)
                self.clip(f"M{x - w:.1f} {y - h:.1f}h{2 * w:.1f}v{h:.1f}h-{2 * w:.1f}z")
                self.path(
                    "".join(
                        f"M{x - w * 1.4:.1f} {y - h + j * w * 3 + w:.1f}l{w * 2.8:.1f} -{w * 1.6:.1f}"
                        for j in range(int(h / w / 3) + 2)
                    ),
                    stroke="#FF4F9A",
                    width=w * 1.15,
                    more=BUTT,
                )
                self.end()
                self.path(f"M{x - w * 2:.1f} {y - h:.1f}h{w * 4:.1f}", stroke="#5A1F86", width=w * 0.7)
                self.halo(x, y - h - w, w * 5, "#FFE27A", 0.8)
                self.ellipse(x, y - h - w, w * 0.9, fill="#FFFBE0")
        self.night(0.5, 0.14)

    def citrus(self):
        """Midnight Citrus: a slice of lime rises over the roofs."""
        self.sky("#120A3C", "#3A1A7A", "#8A2A9A", "#F05AA8")
        self.spray(110, 2.3, opacity=0.8, box=(0, 0, 1136, 300))
        cx, cy, R = 568, 262, 214
        self.ellipse(
            cx, cy, R * 2.1, fill=self.radial([(0, "#C6F24A", 0.6), (0.5, "#C6F24A", 0.26), (1, "#C6F24A", 0)])
        )
        self.ellipse(cx, cy, R, fill=self.linear([(0, "#D8FF6A"), (1, "#7AC83A")]))
        self.ellipse(cx, cy, R * 0.91, fill="#FBFFD8")
        for j in range(10):
            a, b = math.radians(j * 36 + 4), math.radians(j * 36 + 32)
            m = (a + b) / 2
            q = lambda t, d: (cx + d * math.cos(t), cy + d * math.sin(t))
            self.path(
                f"M{xy(q(m, 34))}L{xy(q(a, R * 0.78))}Q{xy(q(m, R * 0.95))} {xy(q(b, R * 0.78))}Z",
                self.radial([(0, "#E6FF8A"), (1, "#A8E03A")], cx, cy, R, True),
            )
            self.path(f"M{xy(q(m - 0.1, R * 0.4))}L{xy(q(m - 0.14, R * 0.62))}", stroke="#FFFFFF", width=5, opacity=0.6)
        for x, y, w in ((170, 170, 330), (700, 330, 420), (880, 120, 240), (40, 330, 300)):
            self.path(
                f"M{x} {y}h{w}c24 0 24 -18 0 -18h-{int(w * 0.36)}c-12 -22 -70 -22 -82 0"
                f"h-{int(w * 0.4)}c-26 0 -26 18 0 18z",
                "#FFB0DC",
                0.34,
            )
        self.houses(
            (190, 120, 240, 150, 200, 90, 70, 80, 110, 210, 140, 250, 130, 200),
            520,
            "#5A1F86",
            ("#FFD84A", "#FF8AC0", "#C6F24A"),
            0.6,
        )
        self.mist(420, 150, "#FF8AC8", 0.35)
        self.houses(
            (110, 170, 90, 140, 60, 40, 24, 20, 40, 70, 150, 90, 180, 120),
            590,
            "#1F0C44",
            ("#C6F24A", "#FFD84A", "#FF8AC0"),
            0.95,
            -30,
        )
        for x, y in ((86, 424), (1046, 414)):
            self.path(
                f"M{x} {y}V{y - 60}M{x} {y}l-24 -34M{x} {y}l24 -34",
                stroke="#1F0C44",
                width=4,
            )
            self.halo(x, y - 62, 22, "#FF5D7D", 0.9)
            self.ellipse(x, y - 62, 4, fill="#FFD0DA")
        for x, q in ((30, 1.5), (1112, 1.5), (200, 0.8), (930, 0.8)):
            self.path(
                "".join(f"M{x + u * q:.0f} {600 + v * q:.0f}h0" for u, v in ((-30, 10), (30, 10), (0, -26))),
                stroke="#1A5A4A",
                width=56 * q,
            )
            self.path(
                "".join(f"M{x + u * q:.0f} {594 + v * q:.0f}h0" for u, v in ((-30, 0), (8, -34), (28, 14), (-8, 16))),
                stroke="#D8FF6A",
                width=15 * q,
            )
        self.night(0.44, 0.12)

    def bloom(self):
        """Bloom Circuit: flowers that grow from conductor paths."""
        self.sky("#140A3A", "#3A1470", "#8A1F86", "#E0408E")
        self.pool(568, 560, 700, 300, "#FF8AC8", 0.6)
        self.path(
            "".join(f"M{x} 0V640" for x in range(28, 1136, 54)) + "".join(f"M0 {y}H1136" for y in range(20, 640, 54)),
            stroke="#FF8AC8",
            width=1.2,
            opacity=0.13,
        )
        F = (
            (96, 190, 66, "#FF4F9A"),
            (250, 96, 46, "#C6F24A"),
            (216, 330, 52, "#35D0FF"),
            (56, 400, 44, "#FFC94A"),
            (372, 210, 30, "#FF8AC8"),
            (1034, 176, 70, "#C6F24A"),
            (884, 90, 44, "#FF4F9A"),
            (914, 320, 54, "#FFC94A"),
            (1086, 396, 46, "#35D0FF"),
            (766, 204, 30, "#7FE6FF"),
            (340, 440, 34, "#FF4F9A"),
            (800, 440, 34, "#C6F24A"),
        )
        for i, (x, y, q, c) in enumerate(F):  # stems: straight, then 45 degrees, like tracks on a board
            m = 1 if x < 568 else -1
            foot = 568 - m * (70 + i % 6 * 44)
            k = abs(foot - x)
            Y = max(y + q, 640 - k - 20)
            self.line(f"M{x:g} {y:g}V{Y:g}L{foot:g} {min(640, Y + k):g}V660", c, 3.2, 0.9)
            self.path(
                f"M{x:g} {(y + Y) / 2 + 14:g}h{m * 26:g}" + f"l{m * 18:g} -18",
                stroke=lighter(c, 0.3),
                width=3,
                opacity=0.9,
            )
            self.ellipse(x + m * 46, (y + Y) / 2 - 6, 6, fill=lighter(c, 0.6))
            self.ellipse(x, Y, 6.5, fill=lighter(c, 0.6))
        for x, y, q, c in F:
            self.halo(x, y, q * 2.2, c, 0.5)
            self.begin(f'transform="translate({x} {y}) scale({q / 50:g})"')
            self.path(FLOWER, c, 0.42)
            self.path(FLOWER, stroke=c, width=round(520 / q, 1), opacity=0.25)
            self.path(FLOWER, stroke=lighter(c, 0.55), width=round(190 / q, 1))
            self.ellipse(0, 0, 13, fill="#FFFBE0")
            self.ellipse(0, 0, 6, fill=c)
            self.end()
        for x, y in ((150, 560), (966, 560)):
            self.rect(
                x - 74,
                y - 34,
                148,
                74,
                self.linear([(0, "#3A2070"), (1, "#170A38")]),
                1,
                10,
                'stroke="#FF8AC8" stroke-width="2.4"',
            )
            self.path(
                "".join(f"M{x - 60 + i * 20} {y - 36}v-12M{x - 60 + i * 20} {y + 42}v12" for i in range(7)),
                stroke="#FFD0E8",
                width=5,
            )
            self.path(star(x, y + 3, 22, 9), "#C6F24A")
        self.spray(50, 4, "#FFE0F0", 0.8)
        self.night(0.5, 0.1)

    def stage_red(self):
        self.sky("#12061A", "#4A0C2E", "#8E1A3E")
        self.beam(568, -60, 568, 620, 60, 420, "#FFE0E4", 0.6)
        self.pool(568, 520, 480, 160, "#FF8A9A", 0.6)
        self.folds(-20, 380, 8, -10, 560, "#C02A4C", 0.6, 120)
        self.folds(756, 1160, 8, -10, 560, "#C02A4C", 0.6, -120)

    def noise(self):
        """Crimson Noise: the picture slips, row by row."""
        n = len(self.elements)
        self.rect(-80, 0, 1300, 640, "#1A0818")
        self.stage_red()
        self.boards(548, "#8A2A3E", "#1A0612", 568, 240, 0.4)
        for m in (1, -1):  # towers of amplifiers
            for x, y, w, h in ((30, 330, 150, 120), (30, 452, 150, 130), (176, 420, 120, 140)):
                X = x if m > 0 else W - x - w
                self.rect(X, y, w, h, self.linear([(0, "#4A2A40"), (1, "#160A1A")]), 1, 9)
                self.rect(X + 8, y + 20, w - 16, h - 28, "#0F0712", 1, 6)
                self.ellipse(
                    X + w / 2, y + h / 2 + 8, h * 0.32, fill="#2A1426", more='stroke="#8A3A5A" stroke-width="4"'
                )
                self.ellipse(X + w / 2, y + h / 2 + 8, h * 0.12, fill="#FF5D7D")
                self.path(f"M{X + 12:g} {y + 10:g}h{w * 0.4:g}", stroke="#FF9AAA", width=4)
        W0 = [
            (
                x,
                262
                + (
                    110 * math.sin(x / 17) * math.exp(-(((x - 200) / 130) ** 2))
                    + 110 * math.sin(x / 17) * math.exp(-(((x - 936) / 130) ** 2))
                ),
            )
            for x in range(-80, 1230, 13)
        ]
        d = f"M{rounded(W0[0])}" + "L".join([""] + [f"{rounded(q)}" for q in W0[1:]])
        self.line(d, "#FF5D7D", 3.4)
        part = self.piece(n)
        y = 0
        for h, o in (
            (70, 0),
            (26, 46),
            (64, -8),
            (18, -70),
            (74, 0),
            (30, 60),
            (56, 10),
            (14, -90),
            (66, 0),
            (28, -44),
            (80, 6),
            (20, 64),
            (94, 0),
        ):
            self.cut(f"M0 {y}H1136V{y + h}H0Z", part, o)
            if abs(o) > 20:
                self.rect(0 if o > 0 else 700, y, 436, h, "#FF5D7D", 0.34)
                self.rect(120 if o < 0 else 760, y + h - 4, 240, 4, "#FFFFFF", 0.8)
                self.rect(300 if o > 0 else 900, y, 130, 5, "#6FA8FF", 0.9)
            y += h
        self.path(
            "".join(
                f"M{int(self.random.uniform(0, W))} {int(self.random.uniform(0, 560))}h{self.random.choice((4, 8, 18))}"
                for i in range(90)
            ),
            stroke="#FFFFFF",
            width=2.6,
            opacity=0.4,
        )
        self.night(0.5, 0.12)

    def hush(self):
        """Hush Frequency: one whisper, rings in the dark."""
        self.sky("#0C0620", "#2E0F46", "#5A1248", "#8A1E5A")
        cx, cy = 568, 270
        for j in range(15):
            q = 78 + j * 46
            self.ellipse(
                cx,
                cy,
                q,
                q * 0.96,
                "none",
                more=f'stroke="{mix("#FF8AA8", "#7A6AE8", j / 15)}" stroke-width="{5 - j * 0.22:g}" '
                f'opacity="{0.75 - j * 0.042:.2f}"',
            )
        for t, c in ((0.5, "#FF5D7D"), (2.2, "#6FA8FF"), (3.6, "#FF5D7D"), (5.1, "#F5F3FF")):
            for j in (4, 7, 9):
                q = 78 + j * 46
                self.halo(cx + q * math.cos(t + j), cy + q * 0.96 * math.sin(t + j), 26, c, 0.8)
                self.ellipse(cx + q * math.cos(t + j), cy + q * 0.96 * math.sin(t + j), 5, fill="#FFF0F4")
        self.halo(cx, cy, 200, "#FF5D7D", 0.55)
        q = 1.05
        F = lambda u, v: (cx + (u - 200) * q, cy + (v - 200) * q)
        L = moved("M 130 200 C 165 168 188 168 200 180 C 212 168 235 168 270 200 C 235 246 165 246 130 200 Z", F)
        self.line(L, "#FF5D7D", 4.4)
        self.line(moved("M 130 200 C 170 212 230 212 270 200", F), "#FF5D7D", 3.2)
        self.folds(-20, 170, 4, -10, 580, "#4A0F3A", 0.5, 50)
        self.folds(966, 1160, 4, -10, 580, "#4A0F3A", 0.5, -50)
        self.line("M120 -10C124 200 100 400 72 580", "#FF5D7D", 2.4, 0.7)
        self.line("M1016 -10C1012 200 1036 400 1064 580", "#FF5D7D", 2.4, 0.7)
        self.boards(560, "#4A1440", "#0E0418", 568, 330, 0.4)
        self.pool(568, 580, 420, 40, "#FF8AA8", 0.5)
        for x, m in ((250, 1), (886, -1)):
            self.path(f"M{x} 590V{330}", stroke="#C9B8E0", width=5)
            self.path(f"M{x - 30} 592h60", stroke="#C9B8E0", width=8)
            self.path(f"M{x} 330l{m * 34} -26", stroke="#C9B8E0", width=5)
            self.begin(f'transform="translate({x + m * 46} 296) rotate({m * 54})"')
            self.rect(-11, -22, 22, 42, self.linear([(0, "#F5F3FF"), (1, "#7A6A9A")]), 1, 11)
            self.path("M-10 -8H10M-10 0H10M-10 8H10", stroke="#3A2050", width=1.8, opacity=0.6)
            self.end()
        self.night(0.4, 0.1)

    def encore(self):
        """Red Seat Encore: the house, seen from the stage."""
        self.sky("#1A0612", "#5A1028", "#A02438", "#D8604A", h=470)
        self.pool(568, 120, 520, 240, "#FFC07A", 0.5)
        for j, (y, r, c) in enumerate(((66, 0.62, "#5A1228"), (176, 0.8, "#74182E"), (296, 1, "#8E1E34"))):  # balconies
            X = lambda x: 568 + (x - 568) * (1 + j * 0.14)
            d = f"M-60 {y + 70:g}C{X(320):g} {y - 34:g} {X(816):g} {y - 34:g} 1196 {y + 70:g}"
            self.path(
                d + f"V{y + 128:g}C{X(816):g} {y + 24:g} {X(320):g} {y + 24:g} -60 {y + 128:g}Z",
                self.linear([(0, lighter(c, 0.16)), (1, deeper(c, 0.5))]),
            )
            self.path(d, stroke="#FFC94A", width=6)
            self.path(d, stroke="#FFE9B0", width=2)
            S = spline(
                [
                    (-60, y + 70),
                    (150, y + 12),
                    (360, y - 14),
                    (568, y - 20),
                    (776, y - 14),
                    (986, y + 12),
                    (1196, y + 70),
                ],
                5,
            )
            self.path("".join(f"M{a:.0f} {b + 34:.0f}h0" for a, b in S), stroke="#FFC07A", width=34, opacity=0.2)
            self.path("".join(f"M{a:.0f} {b + 34:.0f}h0" for a, b in S), stroke="#FFF0C0", width=11)
            self.path(
                "".join(
                    f"M{a + 16:.0f} {b - 16:.0f}h0"
                    for a, b in spline(
                        [
                            (-60, y + 70),
                            (150, y + 12),
                            (360, y - 14),
                            (568, y - 20),
                            (776, y - 14),
                            (986, y + 12),
                            (1196, y + 70),
                        ],
                        7,
                    )
                ),
                stroke="#2A0A1A",
                width=24,
                opacity=0.9,
            )
        for j in range(6):  # rows of red seats, nearer and larger
            k = 0.34 * 1.34**j
            y = 410 + 62 * k * 1.6 + j * 13
            w = 62 * k * 1.5
            n = int(700 / w) + 1
            o = (j % 2) * w / 2
            D = "".join(
                f"M{568 + i * w + o - w * 0.45:.0f} {y + w:.0f}v-{w * 0.9:.0f}"
                f"c0 -{w * 0.5:.0f} {w * 0.9:.0f} -{w * 0.5:.0f} {w * 0.9:.0f} 0v{w * 0.9:.0f}z"
                for i in range(-n, n + 1)
            )
            self.path(D, self.linear([(0, mix("#FF6A6A", "#8E1E34", 0.55 - j * 0.1)), (1, mix("#7A1428", NIGHT, 0.2))]))
            self.path(
                "".join(
                    f"M{568 + i * w + o - w * 0.4:.0f} {y + w * 0.1:.0f}"
                    f"c0 -{w * 0.42:.0f} {w * 0.8:.0f} -{w * 0.42:.0f} {w * 0.8:.0f} 0"
                    for i in range(-n, n + 1)
                ),
                stroke="#FFB0A0",
                width=round(1 + k, 1),
                opacity=0.6,
            )
        for x, t in ((150, 420), (986, 716)):
            self.beam(x, -20, t, 560, 12, 130, "#FFF0D0", 0.5)
        P = [
            (
                self.random.choice((self.random.uniform(0, 380), self.random.uniform(756, 1136))),
                self.random.uniform(60, 600),
            )
            for i in range(44)
        ]
        self.path(
            "".join(
                f"M{x:.0f} {y:.0f}l{self.random.choice((-7, 7)):.0f} {self.random.choice((4, 8)):.0f}"
                for x, y in P[::2]
            ),
            stroke="#FF5D7D",
            width=8,
            opacity=0.95,
        )
        self.path(
            "".join(
                f"M{x:.0f} {y:.0f}l{self.random.choice((-7, 7)):.0f} {self.random.choice((4, 8)):.0f}"
                for x, y in P[1::2]
            ),
            stroke="#FFE9B0",
            width=6,
            opacity=0.95,
        )
        self.night(0.5, 0.12)

    def fold(self):
        """Fold Me a Star: a paper star hangs over paper hills."""
        self.sky("#16246E", "#2F55C8", "#6A9AF2", "#FFD0A0")
        G = [
            (x * 130 + self.random.uniform(-30, 30), y * 110 + self.random.uniform(-24, 24))
            for y in range(-1, 6)
            for x in range(-1, 11)
        ]
        for c, k in (("#FFFFFF", 1), (NIGHT, 2)):
            for a in (0.05, 0.11):
                self.path(
                    "".join(
                        f"M{rounded(G[i])}L{rounded(G[i + (1 if k == 1 else 12)])}L{rounded(G[i + 13])}Z"
                        for i in range(71)
                        if i % 12 < 11 and self.random.random() < 0.5
                    ),
                    c,
                    a,
                )

        def paper_star(x, y, q, rot=0, c=("#FFF8E6", "#FFC08A", "#FF9A5A")):
            self.halo(x, y, q * 1.9, "#FFE9B0", 0.6)
            D = ["", "", ""]
            for j in range(5):
                t = math.radians(-90 + rot + j * 72)
                o = (x + q * math.cos(t), y + q * math.sin(t))
                L, R = (
                    (x + q * 0.42 * math.cos(t + k), y + q * 0.42 * math.sin(t + k))
                    for k in (-math.radians(36), math.radians(36))
                )
                D[0] += f"M{x:.1f} {y:.1f}L{xy(o)}L{xy(L)}Z"
                D[1 + j % 2] += f"M{x:.1f} {y:.1f}L{xy(o)}L{xy(R)}Z"
            for d, k in zip(D, c):
                self.path(d, k)

        for dy, w, c in ((0, 40, "#FFE9C4"), (44, 20, "#FF9A4A"), (-36, 14, "#FFFFFF")):
            self.path(f"M-20 {470 + dy:g}L216 {196 + dy * 0.3:g}L-20 {470 + dy + w * 1.6:g}Z", c, 0.9)
        paper_star(226, 186, 150, 8)
        paper_star(950, 150, 92, -12, ("#E8F0FF", "#9AB8FF", "#6A8CF0"))
        paper_star(1076, 330, 46, 20)
        paper_star(800, 76, 34, 4)
        paper_star(420, 70, 30, 14, ("#E8F0FF", "#9AB8FF", "#6A8CF0"))
        paper_star(64, 60, 26, 0, ("#E8F0FF", "#9AB8FF", "#6A8CF0"))
        for x, y, q, m in ((600, 330, 1, 1), (880, 396, 1.3, -1), (420, 400, 1.1, 1)):
            self.cloud(x, y, q, m)
        for j, (y, c0, c1, c2) in enumerate(
            (
                (490, "#8FA8F0", "#C0CEFA", "#6A82D8"),
                (556, "#FF9A6A", "#FFC49A", "#E8703F"),
                (612, "#2F4AB8", "#4A6AE0", "#1F3286"),
            )
        ):
            Q = [
                (x, y - 84 * (0.5 + 0.5 * math.sin(x / 150 + j * 2.2 + 1)) * (1 if i % 2 else 0.55))
                for i, x in enumerate(range(-60, 1260, 110))
            ]
            self.path("M-20 660L" + "L".join(f"{rounded(q)}" for q in Q) + "L1156 660Z", c0)
            for k, c in enumerate((c1, c2)):
                self.path(
                    "".join(
                        f"M{rounded(Q[i])}L{rounded(Q[i + 1])}L{Q[i][0] + 30:.0f} 660Z" for i in range(k, len(Q) - 1, 2)
                    ),
                    c,
                    0.75,
                )
        self.night(0.46, 0.16)

    def tailwind(self):
        """Tailwind Letters: the whole post is in the air."""
        self.sky("#2A1F6E", "#7A4AB8", "#FF8A7A", "#FFD0A0")
        self.halo(250, 500, 420, "#FFF0C8", 0.8)
        self.spray(60, 2.4, opacity=0.7, box=(0, 0, 1136, 200))
        for y, h, c, a in (
            (430, 60, "#FFE9C4", 0.5),
            (330, 90, "#FFB08A", 0.42),
            (220, 70, "#FF8A9A", 0.4),
            (110, 80, "#9A7AE8", 0.5),
            (30, 46, "#6A5AD8", 0.6),
        ):  # wind, folded in ribbons
            P = [(x, y + 46 * math.sin(x / 210 + y * 0.7) - x * 0.10) for x in range(-80, 1300, 110)]
            Q = [(x, v + h * (0.4 + 0.6 * math.sin(x / 330 + y) ** 2)) for x, v in P]
            self.path(f"M{rounded(P[0])}" + smooth(P) + f"L{rounded(Q[-1])}" + smooth(Q[::-1]) + "Z", c, a)
            self.path(f"M{rounded(P[0])}" + smooth(P), stroke="#FFFFFF", width=3, opacity=0.6)
        for x, y, q, t in (
            (120, 250, 1.8, -18),
            (300, 130, 1.2, 12),
            (60, 90, 1, -30),
            (250, 390, 1, 20),
            (420, 250, 0.7, -10),
            (900, 260, 1.3, -22),
            (1050, 130, 1.9, 10),
            (780, 120, 0.9, -8),
            (1090, 350, 1.1, 24),
            (720, 300, 0.6, 16),
            (960, 410, 0.8, -12),
            (40, 430, 1.2, 14),
        ):
            self.letter(x, y, q, t, seal=("#FF7A4A", "#5C8BFF", "#FF5F93")[int(x) % 3])
        for x, y, q, t in (
            (206, 64, 34, -16),
            (420, 360, 28, -20),
            (860, 60, 32, -12),
            (1000, 300, 26, -24),
            (600, 150, 20, -14),
            (160, 330, 24, -20),
        ):
            self.plane(x, y, q, t)
            a = math.radians(t)
            self.path(
                f"M{x - q * 1.4 * math.cos(a):.0f} {y - q * 1.4 * math.sin(a):.0f}q-60 {40:.0f} -150 {30:.0f}",
                stroke="#FFFFFF",
                width=3.4,
                more='stroke-dasharray="1 12"',
                opacity=0.9,
            )
        for j, (y, c0, c1) in enumerate(
            ((520, "#A86AC8", "#C88AD8"), (580, "#5A3A9A", "#7A54B8"), (626, "#2A1A5A", "#3F2A7A"))
        ):
            P = [(x, y - 46 * math.sin(x / 190 + j * 2)) for x in range(-60, 1300, 120)]
            self.path(f"M-60 660L{rounded(P[0])}" + smooth(P) + "L1260 660Z", self.linear([(0, c1), (0.4, c0)]))
            self.path(f"M{rounded(P[0])}" + smooth(P), stroke="#FFD8C0", width=3, opacity=0.5)
        for x, y in ((86, 480), (1040, 500)):
            self.path(f"M{x} {y + 90}V{y}", stroke="#2A1A5A", width=7)
            self.rect(x - 34, y - 26, 68, 42, "#FF7A4A", 1, 12)
            self.rect(x - 22, y - 12, 44, 6, "#5A1F3A", 1, 3)
            self.path(f"M{x + 34} {y}v-26h20v12h-20", stroke="#FFE9C4", width=5)
        self.night(0.5, 0.14)

    def thirteen(self):
        """Lantern Thirteen: thirteen lamps, the last one for you."""
        self.sky("#0C0826", "#3A164A", "#8A3040", "#E8783A")
        self.spray(90, 2.2, "#FFE9B0", 0.8, (0, 0, 1136, 250))
        self.pool(568, 470, 680, 240, "#FFB04A", 0.7)
        self.path(
            "M-20 480C100 400 220 440 330 452S500 470 568 470S800 462 880 440S1040 400 1156 470V660H-20Z", "#4A1A3E"
        )
        self.sky("#FF9A5A", "#8A2E4A", "#1A0C34", y=474, h=166)
        self.ripples(480, 640, 130, "#FFD8A0", 0.4)
        L = (
            (146, 210, 92),
            (990, 214, 92),
            (330, 120, 54),
            (806, 124, 54),
            (40, 74, 40),
            (1096, 78, 40),
            (250, 366, 46),
            (886, 370, 46),
            (56, 420, 50),
            (1080, 424, 50),
            (452, 82, 32),
            (684, 86, 32),
            (568, 60, 26),
        )
        for x, y, q in L:
            self.shimmer(x, 484, 640, q * 1.5, "#FFE0A0", 0.6, 16)
        for x, y, q in L:
            self.lamp(x, y, q, "#FFB84A", -10)
        for x, y, q in L[:10]:
            self.path(f"M{x:g} {y + q * 1.05:g}v{q * 0.5:g}", stroke="#FFC94A", width=3)
            self.path(f"M{x:g} {y + q * 1.4:g}v{q * 0.34:g}", stroke="#E8402E", width=q * 0.13)
        self.spray(50, 3.4, "#FFD890", 0.8, (0, 200, 1136, 600))
        self.night(0.5, 0.1)

    def ember(self):
        """Ember River: a stream of embers between dark banks."""
        self.sky("#0F1430", "#1F4A5A", "#B8602E", "#FFB05A", h=330)
        self.spray(70, 2.2, "#FFE9B0", 0.8, (0, 0, 1136, 170))
        self.halo(568, 300, 380, "#FFD890", 0.9)
        self.peaks(
            [
                (-20, 290),
                (90, 170),
                (210, 268),
                (330, 210),
                (450, 300),
                (568, 288),
                (690, 300),
                (800, 206),
                (930, 268),
                (1050, 160),
                (1156, 280),
            ],
            "#3A2A4A",
            "#FF9A5A",
            "#241A38",
            350,
        )
        self.rect(0, 306, W, 340, self.linear([(0, "#3A1E34"), (1, "#0E0818")]))
        R = (
            "M548 306C500 350 640 380 560 430S300 500 330 560S200 620 150 660H1000C960 610 800 590 770 540"
            "S820 450 680 410S560 350 590 306Z"
        )
        self.path(R, stroke="#FF7A2E", width=60, opacity=0.12)
        self.path(R, stroke="#FF7A2E", width=28, opacity=0.25)
        self.path(R, self.linear([(0, "#FFF0B0"), (0.3, "#FFB04A"), (0.7, "#FF6A2E"), (1, "#C8301E")]))
        self.path(R, stroke="#FFE9A0", width=4)
        self.clip(R)
        self.ripples(310, 650, 130, "#FFF6D0", 0.7, 200, 950, 4)
        self.ripples(330, 650, 60, "#A82A1E", 0.5, 200, 950, 5)
        self.end()
        for m in (1, -1):  # bare trees, lit from below
            X = lambda x: x if m > 0 else W - x
            for x, y, q in ((96, 560, 1.55), (236, 470, 1), (330, 410, 0.62), (20, 470, 1.05)):
                T = lambda u, v: f"{X(x + u * q):.0f} {y - v * q:.0f}"
                d = (
                    "M"
                    + T(0, 0)
                    + "C"
                    + T(6, 60)
                    + " "
                    + T(-10, 110)
                    + " "
                    + T(2, 170)
                    + "M"
                    + T(0, 70)
                    + "L"
                    + T(44, 130)
                    + "L"
                    + T(52, 180)
                    + "M"
                    + T(22, 100)
                    + "L"
                    + T(66, 128)
                    + "M"
                    + T(-3, 96)
                    + "L"
                    + T(-40, 146)
                    + "L"
                    + T(-38, 190)
                    + "M"
                    + T(-22, 122)
                    + "L"
                    + T(-60, 140)
                    + "M"
                    + T(0, 130)
                    + "L"
                    + T(24, 176)
                )
                self.path(d, stroke="#140A1E", width=12 * q)
                self.path(
                    d, stroke="#FF8A3A", width=2.4 * q, opacity=0.6, more=f'transform="translate({m * 3.4 * q:g} 0)"'
                )
                self.path(
                    "".join(
                        "M" + T(self.random.uniform(-70, 74), self.random.uniform(120, 214)) + "h0" for i in range(22)
                    ),
                    stroke=self.random.choice(("#FF8A3A", "#E8502E")),
                    width=13 * q,
                    opacity=0.85,
                )
                self.path(
                    "".join(
                        "M" + T(self.random.uniform(-60, 64), self.random.uniform(130, 220)) + "h0" for i in range(10)
                    ),
                    stroke="#FFD07A",
                    width=8 * q,
                    opacity=0.9,
                )
        for n, w, c, o in ((110, 3, "#FFD890", 0.9), (46, 6, "#FF9A3A", 0.8), (16, 14, "#FF6A2E", 0.28)):
            self.spray(n, w, c, o, (0, 60, 1136, 620))
        self.night(0.46, 0.12)

    def quiet_festival(self):
        """Quiet Festival: the guests have gone, the moon stays."""
        self.sky("#0A1030", "#1E2A5A", "#6A2F5A", "#E87A3A", "#FFC88A", h=500)
        self.spray(110, 2.2, "#FFF0D0", 0.8, (0, 0, 1136, 250))
        self.halo(568, 210, 330, "#FFE0A0", 0.8)
        self.ellipse(568, 210, 128, fill="#FFF3D0")
        self.path("M500 170h0M600 250h0M620 170h0M540 270h0", stroke="#F2D09A", width=34, opacity=0.5)
        self.ellipse(568, 210, 150, fill="none", more='stroke="#FFE9B0" stroke-width="2" opacity=".6"')
        for m in (1, -1):
            X = lambda x: x if m > 0 else W - x
            for x, y, w, c in ((392, 400, 110, "#4A2450"), (282, 350, 130, "#381A42"), (150, 290, 180, "#241032")):
                self.path(f"M{X(x):g} 660V{y:g}H{X(x - w):g}V660Z", c)
                self.path(
                    f"M{X(x + 26):g} {y + 8:g}L{X(x - 10):g} {y - 54:g}H{X(x - w + 10):g}L{X(x - w - 26):g} {y + 8:g}Z",
                    mix(c, "#E8502E", 0.42),
                )
                N = 6
                self.path(
                    "".join(
                        f"M{X(x + 26 - (w + 52) * i / N):g} {y + 8:g}"
                        f"L{X(x + 26 - (w + 52) * (i + 1) / N):g} {y + 8:g}"
                        f"L{X(x - 10 - (w - 20) * (i + 1) / N):g} {y - 54:g}"
                        f"L{X(x - 10 - (w - 20) * i / N):g} {y - 54:g}Z"
                        for i in range(0, N, 2)
                    ),
                    "#FFE9C4",
                    0.5,
                )
                self.rect(min(X(x - 14), X(x - w + 14)), y + 26, w - 28, 58, "#120A22", 0.7, 6)
                self.path(f"M{X(x + 8):g} {y + 96:g}H{X(x - w - 8):g}", stroke=mix(c, "#FFB070", 0.5), width=10)
        for P in ([(-20, 100), (200, 190), (420, 130), (568, 96)], [(568, 96), (716, 130), (936, 190), (1156, 100)]):
            self.path(f"M{exact(P[0])}" + smooth(P), stroke="#120A22", width=2.6)
            S = spline(P, 5)
            for i, c in enumerate(("#E8502E", "#FFE9C4", "#3FD0C0", "#FFC94A")):
                self.path("".join(f"M{x - 12:.0f} {y + 1:.0f}h24l-12 26z" for x, y in S[i::4]), c, 0.9)
        self.boards(506, "#8A4A4A", "#140A24", 568, 300, 0.3, 120)
        self.mist(450, 110, "#FFD8B0", 0.4)
        self.pool(568, 540, 360, 40, "#FFE9B0", 0.6)
        for x, y, q in ((250, 300, 26), (886, 300, 26), (60, 232, 32), (1076, 232, 32)):
            self.lamp(x, y, q, "#FFB84A", y - q - 26)
        self.path(
            "".join(
                f"M{int(self.random.uniform(40, 1100))} {int(self.random.uniform(540, 632))}"
                f"l{self.random.choice((-9, 9))} {self.random.choice((2, 5))}"
                for i in range(34)
            ),
            stroke="#FFC94A",
            width=5,
            opacity=0.6,
        )
        self.night(0.44, 0.12)

    # ============================================================ places: lobby backdrops
    def empty_stage(self):
        """The lights are up, the floor is swept, and the evening is yours."""
        self.sky("#0E0B24", "#2A1F52", "#5A3A6A", h=500)
        self.pool(568, 470, 620, 260, "#FFB87A", 0.55)
        self.folds(-20, 230, 6, 40, 520, "#3A2A6A", 0.6, 24)
        self.folds(906, 1160, 6, 40, 520, "#3A2A6A", 0.6, -24)
        self.rect(226, 70, 684, 420, self.linear([(0, "#1A1440"), (1, "#4A3068")]), 0.55)
        self.path("".join(f"M{x} 80V490" for x in range(262, 900, 38)), stroke="#8A6AA8", width=1.6, opacity=0.18)
        self.boards(500, "#D89A62", "#3A1E40", 568, 250, 0.32, 74)
        self.path("M-10 500H1146", stroke="#FFE0B0", width=3, opacity=0.7)
        self.pool(568, 556, 480, 60, "#FFF0D0", 0.65)
        for x, t in ((118, 250), (296, 380), (476, 520), (660, 616), (840, 756), (1018, 886)):
            self.beam(x, 92, t, 590, 13, 118, "#FFDCA8", 0.62)
        self.path("M-10 40H1146M-10 74H1146", stroke="#4A4478", width=8)
        self.path(
            "M-10 74" + "".join(f"L{x} {40 if i % 2 else 74}" for i, x in enumerate(range(24, 1180, 34), 1)),
            stroke="#3A3564",
            width=5,
        )
        self.path("M-10 37H1146", stroke="#8A84C0", width=2, opacity=0.7)
        for x, t in ((118, 14), (296, 9), (476, 4), (660, -4), (840, -9), (1018, -14)):
            self.begin(f'transform="translate({x} 80) rotate({-t})"')
            self.path("M-5 -8H5V8H-5Z", "#2A2550")
            self.path("M-17 6H17L22 40H-22Z", self.linear([(0, "#2A2550"), (1, "#5A54A0")], 0, 0, 1, 0))
            self.ellipse(0, 40, 22, 7, "#FFF6DC")
            self.end()
            self.halo(x, 118, 70, "#FFE0A8", 0.8)
        for x, y in ((430, 566), (706, 566), (568, 606)):
            self.path(f"M{x - 11} {y - 6}l22 12M{x + 10} {y - 6}l-20 12", stroke="#7FE6FF", width=6, opacity=0.8)
        self.begin('transform="translate(1010 520) rotate(9)"')
        self.path("M0 0L-14 -190", stroke="#8A5A34", width=8)
        self.path("M-30 0H32L40 40C20 34 -20 34 -38 40Z", "#E8B46A")
        self.path("M-18 6L-22 34M-4 6V34M12 6L16 34", stroke="#8A5A34", width=2.4)
        self.end()
        self.spray(60, 2.6, "#FFE9C4", 0.5, (60, 120, 1080, 560))
        self.vignette(0.45)

    def tour_bus(self):
        """Inside the tour bus at night: two windows, rain, town lights, a folded jacket."""
        self.sky("#1A1440", "#2A2058", "#1A1236")
        F = []
        for x0, w in ((52, 490), (594, 490)):
            d = (
                f"M{x0} 96C{x0} 74 {x0 + 8} 66 {x0 + 30} 66H{x0 + w - 30}"
                f"C{x0 + w - 8} 66 {x0 + w} 74 {x0 + w} 96V350"
                f"C{x0 + w} 372 {x0 + w - 8} 380 {x0 + w - 30} 380H{x0 + 30}"
                f"C{x0 + 8} 380 {x0} 372 {x0} 350Z"
            )
            F.append(d)
            self.clip(d)
            self.rect(
                x0, 60, w, 330, self.linear([(0, "#0A1038"), (0.55, "#2A2A7A"), (0.85, "#8A3A86"), (1, "#E8788A")])
            )
            self.bokeh(16, ("#FFC86A", "#FF8AB8", "#7FE6FF", "#FFE9B0", "#9B7BFF"), 12, 34, 0.5, (x0, 200, x0 + w, 370))
            self.bokeh(16, ("#FFC86A", "#FFE9B0", "#7FE6FF", "#FF8AB8"), 4, 12, 0.8, (x0, 230, x0 + w, 372))
            x = x0 - 10
            for h in (120, 170, 90, 200, 140, 110, 190, 100):
                self.rect(x, 390 - h, 62, h, "#141040", 0.8)
                self.path(
                    "".join(
                        f"M{x + 14 + u * 17} {v}h0"
                        for v in range(404 - h, 380, 22)
                        for u in range(3)
                        if self.random.random() < 0.5
                    ),
                    stroke=self.random.choice(("#FFD88A", "#FFB0D0")),
                    width=8,
                    opacity=0.75,
                )
                x += 66
            o = t = ""
            for i in range(46):
                a, b, q = self.random.uniform(x0, x0 + w), self.random.uniform(70, 380), self.random.uniform(3, 8)
                o += f"M{a:.0f} {b:.0f}h0"
                t += (
                    f"M{a:.0f} {b:.0f}q{self.random.uniform(-3, 3):.0f} -{q * 3:.0f} {self.random.uniform(-5, 3):.0f} "
                    f"-{q * self.random.choice((3, 7, 12)):.0f}"
                )
            self.path(t, stroke="#CFE0FF", width=2, opacity=0.35)
            self.path(o, stroke="#EAF2FF", width=6.4, opacity=0.7)
            self.path(o, stroke="#5A6AC0", width=2.4, opacity=0.8)
            self.path(f"M{x0 + 60} 390L{x0 + 220} 60H{x0 + 300}L{x0 + 140} 390Z", "#FFFFFF", 0.07)
            self.end()
        for d in F:
            self.path(d, stroke="#0E0A26", width=16)
            self.path(d, stroke="#5A54A0", width=4)
        self.rect(-5, 0, 1146, 36, self.linear([(0, "#3A3070"), (1, "#221A4A")]))
        self.line("M-10 40H1146", "#FFC07A", 3.4)
        self.path("M0 412H1136", stroke="#5A54A0", width=6)
        self.rect(0, 415, W, 230, self.linear([(0, "#2A2258"), (1, "#120C2E")]))
        for x, c in (
            (40, "#7A2A5A"),
            (318, "#7A2A5A"),
            (596, "#7A2A5A"),
            (874, "#7A2A5A"),
        ):  # seats, seen from the aisle
            self.path(
                f"M{x} 660V470C{x} 436 {x + 14} 430 {x + 40} 430H{x + 182}"
                f"C{x + 208} 430 {x + 222} 436 {x + 222} 470V660Z",
                self.linear([(0, lighter(c, 0.22)), (0.5, c), (1, deeper(c, 0.6))]),
            )
            self.path(
                f"M{x + 14} 452C{x + 22} 440 {x + 30} 438 {x + 44} 438H{x + 178}"
                f"C{x + 192} 438 {x + 200} 440 {x + 208} 452",
                stroke="#FFB0C8",
                width=3,
                opacity=0.7,
            )
            self.path(
                f"M{x + 10} 520H{x + 212}M{x + 74} 660V476M{x + 148} 660V476",
                stroke=deeper(c, 0.4),
                width=3,
                opacity=0.7,
            )
            self.rect(x + 52, 426, 118, 44, "#F5E6F0", 0.9, 14)
            self.path(f"M{x + 66} 436H{x + 156}", stroke="#FFFFFF", width=3, opacity=0.8)
        self.begin('transform="translate(974 548) rotate(-4)"')
        self.path(
            "M-96 -24C-60 -44 60 -44 96 -24L104 30C60 44 -60 44 -104 30Z", self.linear([(0, "#8FE3FF"), (1, "#2A6AB8")])
        )
        self.path("M-46 -36L-6 20L-34 24L-66 -30ZM46 -36L6 20L34 24L66 -30Z", "#EAF6FF", 0.95)
        self.path("M-34 -38C-16 -26 16 -26 34 -38L6 18H-6Z", "#1E4A8E")
        self.path(
            "M0 18V34M-100 10C-84 -2 -74 -2 -62 4M100 10C84 -2 74 -2 62 4", stroke="#0E3A6A", width=4, opacity=0.6
        )
        self.path("M-98 26C-50 38 50 38 98 26", stroke="#FFFFFF", width=4, opacity=0.5)
        self.path(star(70, 20, 11, 4.6), "#FFE9A0")
        self.end()
        self.quiet(0.34, 0.0)
        self.vignette(0.5)

    def night_observatory(self):
        """Nine telescopes on a snowy hill, one star."""
        self.sky("#04082A", "#121C66", "#2A5AA8", "#8AD0E0")
        self.spray(170, 2.2, opacity=0.8, box=(0, 0, 1136, 400))
        self.spray(26, 4.2, "#D8F0FF", 0.9, (0, 0, 1136, 330))
        self.aurora(
            [(-60, 330), (150, 270), (360, 340), (568, 280), (800, 345), (1000, 275), (1200, 340)], 250, "#4BE3C0", 0.8
        )
        self.aurora([(-60, 210), (200, 260), (440, 190), (700, 250), (940, 190), (1200, 250)], 170, "#B06BFF", 0.7, 2)
        self.aurora([(-60, 400), (260, 370), (568, 410), (880, 365), (1200, 405)], 130, "#35D0FF", 0.7, 1)
        self.glint(568, 92, 66, "#BFF0FF", 1)
        self.path(star(568, 92, 34, 7, 4, -45), "#FFFFFF", 0.8)
        self.peaks(
            [
                (-20, 480),
                (80, 420),
                (180, 474),
                (290, 412),
                (400, 480),
                (568, 452),
                (730, 482),
                (850, 414),
                (960, 474),
                (1060, 424),
                (1156, 476),
            ],
            "#2F5AA0",
            "#BFE6F6",
            "#1E3F80",
            560,
        )
        self.path(
            "M-20 660V560C160 470 360 500 568 486S980 470 1156 560V660Z",
            self.linear([(0, "#F6FCFF"), (0.35, "#BFDCF2"), (1, "#4A70B0")]),
        )
        self.path("M-20 660V606C200 560 380 600 568 586S980 556 1156 610V660Z", "#DCEEFA", 0.7)
        for i in range(9):
            u = i - 4
            x, q = 568 + u * 122 + (u > 0) * 8 - (u < 0) * 8, 0.62 + abs(u) * 0.17
            y = 536 + abs(u) * 12
            a = math.degrees(math.atan2(92 - (y - 70 * q), 568 - x)) if u else -90
            self.path(
                f"M{x - 26 * q:.0f} {y + 6:.0f}L{x:.0f} {y - 62 * q:.0f}L{x + 26 * q:.0f} {y + 6:.0f}"
                f"M{x:.0f} {y - 62 * q:.0f}V{y:.0f}",
                stroke="#14204E",
                width=5.4 * q,
            )
            self.pool(x, y + 8, 44 * q, 7 * q, "#2A4A8E", 0.6)
            self.begin(f'transform="translate({x:.0f} {y - 66 * q:.0f}) rotate({a:.1f}) scale({q:.2f})"')
            self.path("M-44 -10H6V10H-44Z", "#2A3A8A")
            self.path("M6 -14H62V14H6Z", self.linear([(0, "#F2F6FF"), (0.5, "#A8B8E8"), (1, "#4A5AA8")]))
            self.path("M62 -17V17M6 -14V14", stroke="#FFC94A", width=5)
            self.ellipse(0, 0, 7, fill="#FFC94A")
            self.end()
            X, Y = x + 62 * q * math.cos(math.radians(a)), y - 66 * q + 62 * q * math.sin(math.radians(a))
            self.path(
                f"M{X:.0f} {Y:.0f}L568 92", stroke="#BFF0FF", width=1.8, opacity=0.34, more='stroke-dasharray="2 9"'
            )
        self.vignette(0.3)

    def fruit_alley(self):
        """The stalls are closed; lemon, melon and cherry stay awake."""
        self.sky("#120A3C", "#4A1A80", "#C8408E", "#FFA08A", h=470)
        self.pool(568, 430, 300, 220, "#FFD0B0", 0.9)
        self.spray(50, 2.2, opacity=0.7, box=(380, 0, 760, 200))
        for m in (1, -1):
            X = lambda x: x if m > 0 else W - x
            for x0, x1, t0, t1, c in (
                (-20, 210, -160, 40, "#2A1058"),
                (210, 344, 40, 156, "#381668"),
                (344, 432, 156, 232, "#4A1F7A"),
                (432, 486, 232, 280, "#5F2A88"),
            ):  # fronts run to the end of the lane
                k0, k1 = (568 - x0) / 568, (568 - x1) / 568
                Y = lambda k, v: 420 + v * k
                self.path(
                    f"M{X(x0):g} {Y(k0, -600):g}L{X(x1):g} {Y(k1, -600):g}L{X(x1):g} {Y(k1, 130):g}"
                    f"L{X(x0):g} {Y(k0, 130):g}Z",
                    self.linear([(0, c), (1, mix(c, "#FF5F93", 0.25))]),
                )
                a, b = x0 + (x1 - x0) * 0.08, x0 + (x1 - x0) * 0.94
                ka, kb = (568 - a) / 568, (568 - b) / 568
                self.path(
                    f"M{X(a):g} {Y(ka, -110):g}L{X(b):g} {Y(kb, -110):g}L{X(b):g} {Y(kb, 122):g}"
                    f"L{X(a):g} {Y(ka, 122):g}Z",
                    "#170A38",
                )
                self.path(
                    "".join(f"M{X(a):g} {Y(ka, v):.0f}L{X(b):g} {Y(kb, v):.0f}" for v in range(-96, 120, 15)),
                    stroke="#6A4AA8",
                    width=round(3.2 * ka, 1),
                    opacity=0.8,
                )
                N = 6
                A = [a - 6 + (b - a + 12) * i / N for i in range(N + 1)]
                for i in range(N):
                    p, q = A[i], A[i + 1]
                    kp, kq = (568 - p) / 568, (568 - q) / 568
                    self.path(
                        f"M{X(p):.1f} {Y(kp, -168):.1f}L{X(q):.1f} {Y(kq, -168):.1f}"
                        f"L{X(q + 20 * kq):.1f} {Y(kq, -104):.1f}"
                        f"Q{X((p + q) / 2 + 20 * kp):.1f} {Y(kp, -84):.1f} {X(p + 20 * kp):.1f} {Y(kp, -104):.1f}Z",
                        ("#FF5F93", "#FFF0E0")[i % 2] if x0 != 210 else ("#C6F24A", "#FFF0E0")[i % 2],
                    )
        self.houses((70, 100, 60), 420, "#7A2A8E", ("#FFE27A",), 0.8, 486, 56)
        self.path("M-10 660L486 440H650L1146 660Z", self.linear([(0, "#C85A9A"), (0.4, "#4A1F78"), (1, "#140A34")]))
        self.path("M-10 640L486 436M1146 640L650 436", stroke="#FF9AC8", width=3, opacity=0.6)
        L = self.line
        self.halo(190, 150, 130, "#FFE34A", 0.5)
        L(
            "M112 150C128 108 168 92 206 100C240 106 262 130 280 140C268 160 250 192 206 200"
            "C166 206 126 190 112 150M206 100V200M140 124L240 178M140 178L240 122",
            "#FFE34A",
            4.4,
        )
        self.halo(960, 150, 140, "#4BE39B", 0.5)
        L(
            "M860 110H1060C1058 184 1014 222 960 222S862 184 860 110ZM884 122C890 176 922 200 960 200"
            "S1030 176 1036 122",
            "#4BE39B",
            4.4,
        )
        self.path("M930 146v10M960 160v10M990 146v10M946 180v8M976 180v8", stroke="#FFD0DA", width=6)
        self.halo(380, 270, 80, "#FF4F6A", 0.5)
        L(
            "M362 290C350 276 334 280 332 294S346 316 360 308S370 296 362 290C366 260 384 240 410 232"
            "C396 250 394 268 400 286C388 278 374 286 376 300S396 318 408 308S412 288 400 286",
            "#FF5D7D",
            3.2,
        )
        L("M726 250H800M726 268H786M726 286H800", "#35D0FF", 3)
        for x, c, q in (
            (190, "#FFE34A", 1.5),
            (950, "#4BE39B", 1.5),
            (392, "#FF5D7D", 0.9),
            (760, "#35D0FF", 0.9),
            (568, "#FFD0B0", 1.6),
        ):
            self.shimmer(x, 470 if 300 < x < 840 else 540, 640, 110 * q, c, 0.6, 18)
        self.ripples(470, 640, 70, "#FFC8E0", 0.3, 200, 940)
        for x, y, q in ((70, 590, 1.2), (1066, 592, 1.2), (330, 506, 0.7), (806, 506, 0.7)):
            self.path(f"M{x - 52 * q:g} {y - 24 * q:g}h{104 * q:g}v{52 * q:g}h-{104 * q:g}z", "#8A4A3A")
            self.path(
                f"M{x - 52 * q:g} {y - 8 * q:g}h{104 * q:g}M{x - 52 * q:g} {y + 10 * q:g}h{104 * q:g}",
                stroke="#3A1A34",
                width=4 * q,
            )
            self.path(
                "".join(f"M{x + u * q:.0f} {y - 30 * q - abs(u) * -0.12 * q:.0f}h0" for u in (-38, -13, 13, 38))
                + f"M{x - 24 * q:.0f} {y - 46 * q:.0f}h0M{x + 22 * q:.0f} {y - 46 * q:.0f}h0",
                stroke=("#FFB02E", "#C6F24A")[x > 568],
                width=25 * q,
            )
        self.bulbs([(-10, 40), (280, 110), (568, 50), (856, 110), (1146, 40)], "#FFE9A0", 3, 10)
        self.vignette(0.4)

    def radio_booth(self):
        """On air: a small red room, a window to the dark theater."""
        self.sky("#2A0818", "#5A1028", "#3A0A20")
        self.path(
            "".join(
                f"M{x + (y // 32 % 2) * 30} {y}l26 16l-26 16l-26 -16z"
                for y in range(0, 450, 32)
                for x in range(0, 1160, 60)
                if not (236 < x < 880 and 60 < y < 390)
            ),
            "#8A1E3A",
            0.5,
        )
        self.pool(930, 260, 460, 380, "#FF7A5A", 0.6)
        self.rect(258, 84, 620, 312, "#120410", 1, 14)
        self.clip("M272 98H864V382H272Z")
        self.rect(270, 96, 600, 290, self.linear([(0, "#0C0620"), (1, "#3A1034")]))
        self.beam(568, 70, 568, 380, 20, 140, "#9AB0FF", 0.5)
        self.folds(260, 400, 4, 90, 330, "#5A1030", 0.5, 20)
        self.folds(736, 880, 4, 90, 330, "#5A1030", 0.5, -20)
        for j in range(3):
            self.path(
                "".join(
                    f"M{x + j % 2 * 26} 400v-{50 - j * 15 + 10}c0 -18 44 -18 44 0v40z" for x in range(250, 880, 52)
                ),
                ("#3A0A22", "#2A0618", "#1A0410")[j],
                more=f'transform="translate(0 {j * 12 - 14})"',
            )
        self.path("M300 384L470 96H540L370 384Z", "#FFFFFF", 0.07)
        self.end()
        self.rect(258, 84, 620, 312, "none", 1, 14, 'stroke="#8A2A3E" stroke-width="12"')
        self.rect(251, 77, 634, 326, "none", 1, 18, 'stroke="#FF9A8A" stroke-width="2" opacity=".6"')
        self.rect(476, 22, 184, 42, "#1A0410", 1, 10, 'stroke="#FF5D5D" stroke-width="3"')
        self.halo(568, 42, 150, "#FF5D5D", 0.6)
        self.path("M512 43h0M540 43h0M568 43h0M596 43h0M624 43h0", stroke="#FF8A7A", width=17)
        self.path("M512 43h0M540 43h0M568 43h0M596 43h0M624 43h0", stroke="#FFE9E0", width=8)
        self.rect(-5, 470, 1146, 175, self.linear([(0, "#8A3A34"), (0.1, "#5A1E28"), (1, "#1A0612")]))
        self.path("M-10 470H1146", stroke="#FFB08A", width=5)
        for x in (40, 300, 560):  # the desk: faders and lamps
            self.rect(x, 508, 236, 112, "#240A1A", 1, 10, 'stroke="#8A3A4A" stroke-width="2"')
            self.path("".join(f"M{x + 22 + i * 27} 524v58" for i in range(8)), stroke="#0C0210", width=6)
            self.path(
                "".join(f"M{x + 16 + i * 27} {534 + (i * 17 + x) % 40}h12" for i in range(8)),
                stroke="#F5E6F0",
                width=8,
            )
            for c, k in (("#FF5D5D", 0), ("#FFC94A", 1), ("#4BE39B", 2)):
                self.path("".join(f"M{x + 22 + i * 27} 602h0" for i in range(k, 8, 3)), stroke=c, width=8)
        self.path("M160 480V420L92 300L250 214", stroke="#120410", width=15)
        self.path("M160 480V420L92 300L250 214", stroke="#B8A8C8", width=7)
        self.ellipse(92, 300, 9, fill="#FF5D7D")
        self.ellipse(160, 420, 9, fill="#FF5D7D")
        self.begin('transform="translate(286 226) rotate(24)"')
        self.rect(-24, -50, 48, 96, self.linear([(0, "#F5F3FF"), (0.5, "#A898B8"), (1, "#4A3A5A")], 0, 0, 1, 0), 1, 24)
        self.path("M-22 -28H22M-23 -16H23M-23 -4H23M-23 8H23M-22 20H22", stroke="#2A1030", width=2.6, opacity=0.6)
        self.rect(-26, 26, 52, 9, "#FF5D7D", 1, 4)
        self.path("M-40 -30C-46 -10 -46 10 -40 30M40 -30C46 -10 46 10 40 30", stroke="#B8A8C8", width=5)
        self.end()
        self.path("M1000 470V330", stroke="#FFC94A", width=8)
        self.path("M964 470h72", stroke="#FFC94A", width=12)
        self.beam(1000, 330, 1000, 520, 60, 170, "#FFE0A0", 0.75)
        self.path("M930 336L962 250H1038L1070 336Z", self.linear([(0, "#FF9A5A"), (1, "#FFE9B0")]))
        self.halo(1000, 320, 210, "#FFC07A", 0.6)
        self.path("M928 337H1072", stroke="#FFF6DC", width=5)
        self.rect(840, 440, 74, 36, "#F5F3FF", 0.9, 4)
        self.path("M850 450h50M850 460h36", stroke="#8A2A4A", width=3)
        self.vignette(0.5)

    def letter_room(self):
        """A wall of drawers; some letters are still awake."""
        self.sky("#2A1F5A", "#4A3A8A", "#2F2A6E")
        self.pool(880, 330, 520, 380, "#FFC88A", 0.55)
        L = []
        for r in range(6):
            for c in range(13):
                x, y = 14 + c * 86, 18 + r * 74
                if 4 < c < 8 and 0 < r < 5:
                    continue
                k = mix("#8A5A6A", "#C88A6A", 0.2 + 0.5 * self.random.random())
                out = self.random.random() < 0.17
                self.rect(x, y, 80, 67, "#1E1646", 1, 5)
                if out:
                    self.path(f"M{x} {y + 46}l-5 14h90l-5 -14z", "#E0A878")
                    self.path(
                        f"M{x + 12} {y + 46}l{self.random.choice((4, 9))} -{self.random.choice((30, 24))}"
                        "l30 8l-6 26z",
                        "#FFF6E6",
                    )
                    self.path(f"M{x + 34} {y + 46}l14 -34l30 12l-10 22z", "#FFE3C0")
                    self.rect(x - 5, y + 58, 90, 30, mix(k, "#FFD8A8", 0.3), 1, 4)
                    self.path(f"M{x + 33} {y + 74}h14", stroke="#FFE9A0", width=5)
                else:
                    self.rect(x + 2, y + 2, 76, 63, k, 1, 4)
                    L.append((x, y))
        self.path("".join(f"M{x + 4} {y + 4}h72" for x, y in L), stroke="#FFE0C0", width=2, opacity=0.5)
        self.path("".join(f"M{x + 30} {y + 24}h20" for x, y in L), stroke="#FFF0DC", width=13, opacity=0.85)
        self.path("".join(f"M{x + 33} {y + 46}h14" for x, y in L), stroke="#FFD070", width=5)
        self.path("M444 388V190C444 120 692 120 692 190V388Z", "#1A1240")
        d = "M458 376V194C458 138 678 138 678 194V376Z"
        self.clip(d)
        self.rect(450, 120, 240, 260, self.linear([(0, "#0E1650"), (1, "#5C7AE8")]))
        self.spray(26, 3, opacity=0.9, box=(460, 150, 676, 330))
        self.halo(600, 226, 110, "#FFF3D0", 0.8)
        self.ellipse(600, 226, 36, fill="#FFF8E0")
        self.cloud(510, 340, 0.8)
        self.cloud(640, 366, 0.7, -1)
        self.end()
        self.path(d + "M568 150V376M458 262H678", stroke="#E0A878", width=7)
        self.beam(568, 200, 500, 560, 100, 210, "#9AB8FF", 0.22)
        self.rect(-5, 474, 1146, 170, self.linear([(0, "#E0A068"), (0.12, "#A8663E"), (1, "#2A1640")]))
        self.path("M-10 474H1146", stroke="#FFE0B0", width=5)
        self.path(
            "".join(
                f"M{int(self.random.uniform(-60, 1000))} {y}h{int(self.random.uniform(80, 300))}"
                for y in range(492, 636, 11)
            ),
            stroke="#5A2E34",
            width=2,
            opacity=0.4,
        )
        self.path("M930 486L972 366L886 268", stroke="#2A1A4A", width=14)
        self.path("M930 486L972 366L886 268", stroke="#5C8BFF", width=8)
        self.ellipse(972, 366, 10, fill="#FFE0B0")
        self.path("M886 490C886 470 974 470 974 490Z", "#5C8BFF")
        self.beam(860, 292, 760, 560, 40, 210, "#FFF0C0", 0.7)
        self.path("M912 254L880 232L806 290L880 322Z", "#5C8BFF")
        self.path("M880 322L806 290C802 312 858 336 880 322Z", "#FFFBE0")
        self.pool(760, 540, 260, 46, "#FFF0C8", 0.7)
        for x, y, q, t in (
            (690, 536, 1.1, -8),
            (800, 570, 1.2, 10),
            (600, 584, 1, 16),
            (250, 540, 1.1, -12),
            (150, 590, 1.2, 8),
        ):
            self.letter(x, y, q, t)
        self.plane(390, 560, 40, -16)
        self.path("M1040 520c0 -14 50 -14 50 0l-4 44h-42z", "#2F4AB8")
        self.path("M1052 512L1040 450M1066 510V440M1078 512L1094 456", stroke="#FFE9C4", width=5)
        self.vignette(0.3)

    def lantern_steps(self):
        """Stone steps up a hill, a small light on each."""
        self.sky("#0E0C30", "#3A1E56", "#A8484A", "#FFA860", h=470)
        self.spray(110, 2.2, "#FFE9B0", 0.8, (0, 0, 1136, 250))
        self.halo(568, 210, 360, "#FFC87A", 0.9)
        self.path(
            "M-20 660V330C120 250 280 300 400 236C470 200 520 190 568 190S666 200 736 236"
            "C856 300 1016 250 1156 330V660Z",
            self.linear([(0, "#5A2A4E"), (1, "#1A0E30")]),
        )
        self.path(
            "M476 196V92C476 24 660 24 660 92V196H628V100C628 62 508 62 508 100V196Z",
            self.linear([(0, "#8A4A5A"), (1, "#3A1A3E")]),
        )
        self.path("M508 196V100C508 62 628 62 628 100V196Z", "#FFE9B0", 0.75)
        self.path("M456 84C500 10 636 10 680 84", stroke="#C8503A", width=13)
        self.path("M458 78C502 4 634 4 678 78", stroke="#FFB070", width=3)
        self.lamp(568, 104, 18, "#FFB84A", 62)
        n = 15
        for i in range(n):  # far to near
            t = i / (n - 1)
            y = 196 + 444 * t**1.25
            y2 = 196 + 444 * ((i + 1) / (n - 1)) ** 1.25
            w = 62 + 300 * t**1.15
            self.path(
                f"M{568 - w:.0f} {y:.0f}H{568 + w:.0f}L{568 + w + 6 + 12 * t:.0f} {y2:.0f}H{568 - w - 6 - 12 * t:.0f}Z",
                self.linear(
                    [
                        (0, mix("#E8A070", "#8A5A78", t)),
                        (0.4, mix("#8A4A5A", "#4A2A56", t)),
                        (1, mix("#5A2A4A", "#1E1034", t)),
                    ]
                ),
            )
            self.path(
                f"M{568 - w:.0f} {y:.0f}H{568 + w:.0f}", stroke="#FFD8A8", width=round(1 + 2.4 * t, 1), opacity=0.75
            )
        for m in (1, -1):
            for x, y, q in ((330, 300, 0.8), (222, 330, 1.1), (100, 350, 1.5), (10, 400, 1.9)):
                self.path(
                    "".join(
                        f"M{568 + m * (568 - x - u * q):.0f} {y + v * q:.0f}h0"
                        for u, v in ((-40, 20), (40, 20), (0, -26), (-26, -6), (28, -8), (0, 16))
                    ),
                    stroke=mix("#2A1E4A", "#4A2450", 0.5 - q * 0.2),
                    width=64 * q,
                )
                self.path(
                    "".join(
                        f"M{568 + m * (568 - x - u * q):.0f} {y + v * q:.0f}h0"
                        for u, v in ((-30, -2), (6, -34), (30, 0))
                    ),
                    stroke="#B04A5A",
                    width=30 * q,
                    opacity=0.22,
                )
        for i in range(13):
            t = i / 12
            y = 200 + 420 * t**1.25
            w = 62 + 300 * ((y - 196) / 444) ** 0.92 + 20 + 20 * t
            m = 1 if i % 2 else -1
            q = 0.34 + 1.1 * t
            x = 568 + m * w
            self.halo(x, y, 62 * q, "#FFB84A", 0.75)
            self.path(
                f"M{x - 11 * q:.1f} {y - 26 * q:.1f}h{22 * q:.1f}l{4 * q:.1f} {32 * q:.1f}h{-30 * q:.1f}z",
                self.linear([(0, "#FF8A4A"), (0.5, "#FFF3C0"), (1, "#FFB04A")]),
            )
            self.path(
                f"M{x - 13 * q:.1f} {y - 27 * q:.1f}h{26 * q:.1f}M{x - 17 * q:.1f} {y + 7 * q:.1f}h{34 * q:.1f}",
                stroke="#3A1420",
                width=4 * q,
            )
        self.spray(46, 3.2, "#FFE0A0", 0.8, (0, 240, 1136, 620))
        self.vignette(0.42)

    # ============================================================ places: hidden stages, one open door
    def hall(self, c0, c1, c2, door, floor, through):
        """A dark hall; light of the group falls through one open door."""
        self.sky(deeper(c0, 0.72), deeper(c0, 0.45), deeper(c0, 0.62), h=470)
        n = len(self.elements)
        self.pool(568, 300, 520, 360, c1, 0.42)
        for m in (1, -1):  # pillars and wall lights that sleep
            for x, w in ((500, 18), (410, 30), (270, 50), (80, 80)):
                X = 568 + m * x
                self.rect(
                    X - w / 2,
                    -10,
                    w,
                    500,
                    self.linear(
                        (
                            [
                                (0, deeper(c0, 0.8)),
                                (0.5 - m * 0.32, mix(deeper(c0, 0.5), c1, 0.34)),
                                (0.5 + m * 0.3, deeper(c0, 0.86)),
                            ]
                            if m > 0
                            else [(0, deeper(c0, 0.86)), (0.82, mix(deeper(c0, 0.5), c1, 0.34)), (1, deeper(c0, 0.8))]
                        ),
                        0,
                        0,
                        1,
                        0,
                    ),
                )
        self.rect(0, 470, W, 170, self.linear([(0, deeper(floor, 0.35)), (1, deeper(floor, 0.85))]))
        self.path(
            "".join(f"M{568 + (x - 568) * 0.42:.0f} 470L{x:.0f} 640" for x in range(-900, 2100, 130)),
            stroke=NIGHT,
            width=2,
            opacity=0.35,
        )
        self.path(
            "M458 470H678L980 660H156Z", self.linear([(0, lighter(c1, 0.6), 0.95), (0.5, c1, 0.5), (1, c2, 0.08)])
        )
        self.halo(568, 300, 360, c1, 0.55)
        self.clip(door)
        self.rect(380, 60, 376, 420, self.linear([(0, c2), (0.5, c1), (1, lighter(c1, 0.75))]))
        through()
        self.end()
        self.line(door, c1, 4.4)
        self.beam(568, 260, 240, 660, 90, 330, lighter(c1, 0.4), 0.2)
        self.beam(568, 260, 896, 660, 90, 330, lighter(c2, 0.4), 0.2)
        self.spray(90, 2.8, lighter(c1, 0.6), 0.7, (220, 120, 920, 630))
        self.pool(568, 476, 190, 16, "#FFFFFF", 0.8)
        self.vignette(0.6)

    def hidden_aurora(self):
        def view():
            self.spray(30, 3, opacity=0.9, box=(460, 90, 680, 260))
            self.aurora([(400, 290), (480, 250), (568, 300), (650, 250), (740, 290)], 150, "#4BE3C0", 1)
            self.peaks(
                [(440, 440), (490, 380), (540, 430), (600, 366), (660, 430), (700, 400), (760, 440)],
                "#3F8AC0",
                "#FFFFFF",
                "#2A6AA8",
                480,
            )
            self.glint(568, 150, 34)

        self.hall("#1B2A6E", "#35D0FF", "#8C6BFF", "M458 470V240L568 96L678 240V470Z", "#3F6AA8", view)
        for x, y, h in (
            (60, 0, 190),
            (130, 0, 120),
            (200, 0, 160),
            (1076, 0, 190),
            (1006, 0, 120),
            (936, 0, 160),
            (300, 0, 80),
            (836, 0, 80),
        ):
            self.path(
                f"M{x - 22} -10H{x + 22}L{x} {h}Z",
                self.linear([(0, "#5A8AD8", 0.7), (1, "#DFF8FF", 0.9)]),
            )

    def hidden_orchard(self):
        def view():
            self.ellipse(568, 220, 74, fill="none", more='stroke="#FFFBD6" stroke-width="6"')
            self.path(
                "".join(
                    f"M568 220L{568 + 70 * math.cos(t * 0.785):.0f} {220 + 70 * math.sin(t * 0.785):.0f}"
                    for t in range(8)
                ),
                stroke="#FFFBD6",
                width=4,
            )
            self.path(
                "".join(
                    "M%d %dh0" % q for q in ((470, 440), (510, 424), (630, 424), (670, 440), (490, 400), (650, 400))
                ),
                stroke="#2A9A5A",
                width=54,
            )
            self.path("M480 430h0M512 404h0M640 410h0M668 438h0", stroke="#FFE34A", width=18)

        self.hall("#4A1470", "#FF5FA8", "#C6F24A", "M458 470V206C458 60 678 60 678 206V470Z", "#7A2A7A", view)
        for m in (1, -1):
            self.path(
                "".join(
                    f"M{568 + m * x:.0f} -10"
                    f"C{568 + m * (x - 20):.0f} {h * 0.4:.0f} {568 + m * (x + 24):.0f} {h * 0.7:.0f} "
                    f"{568 + m * x:.0f} {h:.0f}"
                    for x, h in ((540, 260), (480, 150), (400, 210), (330, 110), (270, 70))
                ),
                stroke="#1A5A4A",
                width=6,
            )
            self.path(
                "".join(
                    f"M{568 + m * x - 10:.0f} {h * 0.5:.0f}h0M{568 + m * x + 8:.0f} {h * 0.8:.0f}h0"
                    for x, h in ((540, 260), (480, 150), (400, 210), (330, 110), (270, 70))
                ),
                stroke="#3FA86A",
                width=26,
                opacity=0.9,
            )
            self.path(
                "".join(
                    f"M{568 + m * x:.0f} {h:.0f}h0"
                    for x, h in ((540, 260), (480, 150), (400, 210), (330, 110), (270, 70))
                ),
                stroke="#FFE34A",
                width=20,
            )

    def hidden_velvet(self):
        def view():
            self.folds(450, 530, 3, 80, 480, "#E04A62", 0.8, 12)
            self.folds(606, 690, 3, 80, 480, "#E04A62", 0.8, -12)
            self.beam(568, 90, 568, 470, 10, 60, "#FFFFFF", 0.9)
            self.path("M568 470V330M548 470h40", stroke="#3A0A20", width=6)
            self.rect(557, 296, 22, 40, "#3A0A20", 1, 11)

        self.hall("#5A0E2A", "#FF5D7D", "#6FA8FF", "M458 470V120H678V470Z", "#7A1E34", view)
        self.path("M458 470V120L372 92V506Z", self.linear([(0, "#4A1024"), (1, "#C8405A")], 0, 0, 1, 0))
        self.path("M678 470V120L764 92V506Z", self.linear([(0, "#C8405A"), (1, "#4A1024")], 0, 0, 1, 0))
        self.path(
            "M446 150L386 134V280L446 282ZM446 310L386 314V472L446 450ZM690 150L750 134V280L690 282ZM690 310"
            "L750 314V472L690 450Z",
            "#2A0816",
            0.45,
        )
        self.ellipse(446, 300, 7, 9, "#FFC94A")
        self.ellipse(690, 300, 7, 9, "#FFC94A")
        self.path("".join(f"M{x} 660v-34c0 -30 66 -30 66 0v34z" for x in range(-20, 1140, 78)), "#2A0616")
        self.path(
            "".join(f"M{x + 4} 624c0 -26 58 -26 58 0" for x in range(-20, 1140, 78)),
            stroke="#FF6F80",
            width=3,
            opacity=0.5,
        )

    def hidden_comet(self):
        def view():
            self.cloud(500, 400, 0.8)
            self.cloud(640, 440, 1, -1)
            self.plane(560, 230, 40, -24)
            self.path("M440 330C480 320 510 290 530 250", stroke="#FFFFFF", width=4, more='stroke-dasharray="1 12"')
            self.spray(20, 3, opacity=0.9, box=(460, 120, 680, 230))

        self.hall("#2A3A9A", "#FFC08A", "#5C8BFF", "M440 470L492 130L568 84L644 130L696 470Z", "#7A6AC8", view)
        for m in (1, -1):
            for x, y, q in ((520, 110, 1), (420, 60, 0.6), (330, 130, 0.5), (500, 330, 0.7), (240, 70, 0.4)):
                X = 568 + m * x
                self.path(f"M{X:.0f} -10V{y - 26 * q:.0f}", stroke="#FFE9C4", width=1.6, opacity=0.5)
                self.path(star(X, y, 40 * q, 17 * q), mix("#5C78E0", "#FFC08A", 0.35))
                self.path(
                    f"M{X:.0f} {y:.0f}" + f"L{X:.0f} {y - 40 * q:.0f}L{X + 10 * q:.0f} {y - 14 * q:.0f}Z",
                    "#FFE9C4",
                    0.8,
                )

    def hidden_lantern(self):
        def view():
            self.path("M440 400C500 350 640 350 700 400V480H440Z", "#8A2E3E")
            self.float_lamp(520, 440, 0.8)
            self.float_lamp(610, 452, 1)
            for x, y, q in ((510, 220, 20), (568, 180, 26), (626, 222, 20)):
                self.lamp(x, y, q)

        self.hall("#4A1A3A", "#FFB84A", "#FF6A3D", oval(568, 300, 176, 176).replace("Z", "") + "Z", "#8A4A3A", view)
        for x, y, q in ((60, 150, 34), (170, 100, 24), (1076, 150, 34), (966, 100, 24), (290, 70, 18), (846, 70, 18)):
            self.path(f"M{x:g} -10V{y - q:g}", stroke="#8A4A3A", width=2)
            self.path(
                f"M{x - q * 0.45:.1f} {y - q:.1f}h{q * 0.9:.1f}"
                f"c{q * 0.78:.1f} {q * 0.5:.1f} {q * 0.78:.1f} {q * 1.5:.1f} 0 {q * 2:.1f}h-{q * 0.9:.1f}"
                f"c-{q * 0.78:.1f} -{q * 0.5:.1f} -{q * 0.78:.1f} -{q * 1.5:.1f} 0 -{q * 2:.1f}z",
                self.linear([(0, "#3A1828"), (0.5, "#7A3440"), (1, "#2A1020")]),
            )
            self.path(f"M{x:.1f} {y - q:.1f}v{q * 2:.1f}", stroke="#FFB070", width=1.6, opacity=0.5)
