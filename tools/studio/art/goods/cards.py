"""Cards: of artists, of materials, and small ones that stand for any."""
import math

import kit
from goods.outlines import box, polygon
from goods.sheet import WHO, GoodsSheet
from goods.tones import GRADE, INK, PRISM, TONE, WHITE
from pen import mix, star, xy


class Cards(GoodsSheet):
    STONE = dict(
        spark=("green", 6, 46, 1.3),
        glow=("cyan", 8, 62, 1.16),
        flare=("pink", 10, 80, 1.1),
        any=("violet", 8, 104, 1.12),
    )

    def prism(self, x2=1, y2=0.6):
        return self.linear([(i / 4, c) for i, c in enumerate(PRISM)], 0, 0, x2, y2)

    def shield(self, x, y, grade, size=1):
        """Grade badge as on the cards, letter as a path."""
        light, main, deep, dark = kit.GRADES[grade.upper()]
        paint = (
            self.linear(
                [(0, "#FF4F9A"), (0.28, "#FFC94A"), (0.5, "#F5F3FF"), (0.72, "#35D0FF"), (1, "#9B7BFF")], 0, 0, 1, 1
            )
            if grade in "rR"
            else self.linear([(0, light), (0.3, main), (0.62, deep), (0.8, main), (1, light)], 0, 0, 1, 1)
        )
        with self.at(x, y, size):
            self.path("M-20 -24H20V6L0 25L-20 6Z", paint, stroke=INK, width=2.2)
            self.path("M-15 -19H15V4L0 18L-15 4Z", dark)
            self.letter(grade.upper(), 0, -4, 18, light)

    def card(self, who, theme, grade, level=4, shadow=1, photo=None):
        """Card face without words, 226 x 318 round the origin."""
        light, main, deep, dark = kit.GRADES[grade]
        width = dict(C=4, B=5, A=6, S=7, R=7.5)[grade]
        group = WHO[who]["group"]
        outline = box(-113, -159, 226, 318, 12)
        edge = (
            self.linear(
                [(0, "#FF4F9A"), (0.28, "#FFC94A"), (0.5, "#F5F3FF"), (0.72, "#35D0FF"), (1, "#9B7BFF")], 0, 0, 1, 1
            )
            if grade == "R"
            else self.linear(
                [(0, light), (0.3, main), (0.62, deep), (0.8, main), (1, light if grade == "S" else main)], 0, 0, 1, 1
            )
        )
        if shadow:
            self.shadow(box(-116, -162, 232, 324, 14), 8, 12, 0.5)
        with self.cut(outline):
            if photo:
                photo()
            else:
                self.person(who, theme, True, 0, -41, 0.5)
            self.path(box(-113, 50, 226, 109), self.linear([(0, dark, 0), (0.6, dark, 0.8), (1, INK, 0.95)]))
            if grade in "SR":
                self.path("M15 -159H69L-73 159H-127Z", WHITE, 0.13)
                self.path("M83 -159H95L-47 159H-59Z", WHITE, 0.14)
            self.path("M-113 102L113 92V95L-113 105Z", light)
        self.path(box(-114, -160, 228, 320, 13), stroke=edge, width=width)
        self.path(box(-109, -155, 218, 310, 10), stroke=INK, width=1.4, opacity=0.5)
        with self.at(-113, -159):
            self.add(kit.feathers(grade, 1))
        if grade in "SR":
            self.path("M-54 161L-36 154H36L54 161L0 170Z", edge, stroke=INK, width=1.6)
            self.path("M0 152L6 158L0 164L-6 158Z", light, stroke=INK, width=1.2)
        self.shield(-98, -141, grade)
        self.ellipse(-84, 124, 18, fill=INK, opacity=0.85)
        self.ellipse(-84, 124, 18, fill="none", more=f'stroke="{main}" stroke-width="2"')
        self.emblem(group, -84, 124, 23, light)
        for i in range(5):
            self.path(
                star(-46 + i * 21, 126, 9 if i < level else 6.5, 4.6 if i < level else 3.3),
                light if i < level else WHITE,
                1 if i < level else 0.25,
            )

    def gem(self, R, n, tones, tall=1.2, lean=-0.4):
        """Cut stone: a table in the middle, two rows of facets lit from the upper left."""
        l, m, d, k = tones
        P = lambda i, q: (R * q * math.sin(i * 2 * math.pi / n), -R * q * tall * math.cos(i * 2 * math.pi / n))
        T = lambda a, b, c: self.path(polygon(a, b, c), f(a, b, c))

        def f(*p):
            x, y = sum(q[0] for q in p) / 3 / R, sum(q[1] for q in p) / 3 / R / tall
            t = (x * lean - y * 0.8) * 0.78 + 0.5 + self.random.uniform(-0.09, 0.09)
            return (
                mix(k, d, max(0, t) * 3)
                if t < 0.33
                else (mix(d, m, (t - 0.33) * 3) if t < 0.66 else mix(m, l, min(1, (t - 0.66) * 2.6)))
            )

        self.path(polygon(*(P(i, 1.03) for i in range(n))), k, stroke=k, width=R * 0.05)
        for i in range(n):
            T(P(i, 1), P(i + 1, 1), P(i + 0.5, 0.62))
            T(P(i + 0.5, 0.62), P(i + 1.5, 0.62), P(i + 1, 1))
        self.path(
            polygon(*(P(i + 0.5, 0.62) for i in range(n))),
            self.linear([(0, l), (0.5, m), (1, mix(m, d, 0.5))], 0.2, 0, 0.8, 1),
        )
        self.path(polygon(P(0.5, 0.62), P(n - 0.5, 0.62), P(n - 1.5, 0.62), P(0, 0.1)), WHITE, 0.34)
        self.path(
            "M" + "L".join(f"{xy(P(i, 0.99))}" for i in (-1.6, -0.98, 0)), stroke=WHITE, width=R * 0.045, opacity=0.85
        )

    def material(self, kind, shadow=1):
        """Material card, 270 x 360 round the origin: a dark card with a bright stone."""
        tone, corners, radius, tall = self.STONE[kind]
        light, main, deep, dark = TONE[tone]
        rim = "gold" if kind == "flare" else tone
        outline = box(-135, -180, 270, 360, 12)
        if shadow:
            self.shadow(outline, 12, 14, 0.5)
        self.path(outline, self.downwards("#2E2A62", "#191638", "#0E0C24"))
        with self.cut(outline):
            self.kestrel(0, 60, 4.4, "none", line=main, width=2, opacity=0.22)
            for x, wide, opacity in ((-190, 60, 0.05), (-60, 24, 0.06), (30, 90, 0.045), (170, 20, 0.06)):
                self.path(polygon((x + 90, -180), (x + 90 + wide, -180), (x + wide, 180), (x, 180)), WHITE, opacity)
            self.halo(0, -6, radius * 2.9, main, 0.85)
            self.halo(0, -6, radius * 1.7, light, 0.5)
            self.shadow_below(0, 122, radius * 1.1, 12, 0.8)
            self.path(f"M{-radius * 0.9:g} 120L0 104L{radius * 0.9:g} 120L0 138Z", mix(main, INK, 0.55))
            self.path(f"M{-radius * 0.9:g} 120L0 138L{radius * 0.9:g} 120", stroke=main, width=3)
            for i in range(dict(spark=6, glow=12, flare=20, any=0)[kind]):
                x, y = self.random.uniform(-112, 112), self.random.uniform(-150, 110)
                if abs(x) > radius * 0.9 or abs(y) > radius * 1.2:
                    self.path(
                        star(x, y, self.random.choice((5, 7, 11)), 1.5, 4),
                        self.random.choice((light, WHITE, "#FFE7A6" if kind == "flare" else light)),
                        0.85,
                    )
        if kind == "flare":
            self.wings(0, 4, 3, "gold", 1, 74, 15)
        with self.at(0, -6):
            self.gem(
                radius,
                corners,
                dict(
                    flare=("#FFE9F2", "#FF6FAC", "#E0327E", "#7A1030"), any=(WHITE, "#F3EEFF", "#C9B6FF", "#5A3DE0")
                ).get(kind, (light, main, deep, dark)),
                tall,
            )
        self.glints([(radius * 0.5, -radius * 1.05, radius * 0.42), (-radius * 0.8, radius * 0.5, radius * 0.24)])
        self.path(box(-127, -172, 254, 344, 8), stroke=self.metal(rim), width=5)
        self.path(box(-119, -164, 238, 328, 5), stroke=TONE[rim][0], width=1.2, opacity=0.4)
        for x, y, opacity in ((-127, -172, 0), (127, -172, 90), (127, 172, 180), (-127, 172, 270)):
            self.path(
                "M0 0L40 0L30 10L10 10L10 30L0 40Z",
                self.metal(rim),
                more=f'transform="translate({int(x)} {int(y)}) rotate({int(opacity)})"',
            )
        for i in range(dict(spark=1, glow=2, flare=3, any=0)[kind]):
            self.path(star((i - (dict(spark=1, glow=2, flare=3)[kind] - 1) / 2) * 24, 154, 9, 2.4, 4), TONE[rim][0])

    def wings(self, x, y, count, tone, size=1, gap=60, wide=13, high=62, rise=15):
        """Feathers left and right, as in the mark: each one higher and shorter than the last."""
        with self.at(x, y, size):
            for side in (-1, 1):
                for i in range(count):
                    near = gap + i * (wide + 4)
                    top, foot = -high / 2 - i * rise, high / 2 - i * rise * 1.5
                    feather = (
                        f"M{side * near:g} {top + 4:g}L{side * (near + wide):g} {top - 5:g}L{side * (near + wide):g} {foot - wide * 0.8:g}"
                        f"L{side * near:g} {foot + wide * 0.25:g}Z"
                    )
                    self.path(feather, self.metal(tone), stroke=TONE[tone][3], width=2)
                    self.path(f"M{side * (near + 3.5):g} {top + 8:g}V{foot - 8:g}", stroke=WHITE, width=2, opacity=0.6)

    def materials(self, size, x, y, gap, turn, kinds=("spark", "glow", "flare")):
        for i, kind in ((0, kinds[0]), (2, kinds[2]), (1, kinds[1])):
            with self.at(
                x + (i - 1) * gap, y + abs(i - 1) * gap * 0.12, size * (1.06 if i == 1 else 1), (i - 1) * turn
            ):
                self.material(kind)

    def shelf_card(self, grade, x, y, size, turn):
        """A card as it stands on a shelf, 176 x 336."""
        colours = TONE[GRADE[grade.lower()]]
        with self.at(x, y, size, turn):
            self.path(
                box(-88, -168, 176, 336, 18),
                self.downwards(colours[1], colours[2], colours[3]),
                stroke=self.prism() if grade == "R" else colours[0],
                width=18,
            )
            self.kestrel(0, 0, 1.5, colours[0])

    def small_card(self, x, y, tone, turn, size=1):
        """A small card with the mark."""
        light, main, deep, dark = TONE[tone]
        with self.at(x, y, size, turn):
            outline = box(-17, -24, 34, 48, 5)
            self.shadow(outline, 2, 3, 0.5)
            self.path(outline, self.downwards(mix(main, WHITE, 0.2), main, deep), stroke=light, width=2.6)
            self.kestrel(0, 0, 0.33, WHITE, True)
