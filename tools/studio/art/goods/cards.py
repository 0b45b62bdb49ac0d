"""Cards: of artists, of materials, and small ones that stand for any."""
import math

import kit
from goods.outlines import box, poly
from goods.sheet import WHO, Pic
from goods.tones import GRADE, INK, PRISM, TONE, WHITE
from pen import mix, star, xy


class Cards(Pic):
    STONE = dict(
        spark=("green", 6, 46, 1.3),
        glow=("cyan", 8, 62, 1.16),
        flare=("pink", 10, 80, 1.1),
        any=("violet", 8, 104, 1.12),
    )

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

    def stones(s, k, x, y, dx, rot, kinds=("spark", "glow", "flare")):
        for i, n in ((0, kinds[0]), (2, kinds[2]), (1, kinds[1])):
            with s.at(x + (i - 1) * dx, y + abs(i - 1) * dx * 0.12, k * (1.06 if i == 1 else 1), (i - 1) * rot):
                s.matter(n)

    def filed(s, grade, x, y, k, rot):
        """A card as it stands on a shelf, 176 x 336."""
        t = TONE[GRADE[grade.lower()]]
        with s.at(x, y, k, rot):
            s.path(
                box(-88, -168, 176, 336, 18),
                s.v(t[1], t[2], t[3]),
                stroke=s.prism() if grade == "R" else t[0],
                width=18,
            )
            s.bird(0, 0, 1.5, t[0])

    def leaf(s, x, y, t, rot, k=1):
        """A small card with the mark."""
        l, m, d, n = TONE[t]
        with s.at(x, y, k, rot):
            o = box(-17, -24, 34, 48, 5)
            s.spot(o, 2, 3, 0.5)
            s.path(o, s.v(mix(m, WHITE, 0.2), m, d), stroke=l, width=2.6)
            s.bird(0, 0, 0.33, WHITE, True)
