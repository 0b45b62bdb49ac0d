"""Cards: of artists, of materials, and small ones that stand for any."""

import math

import kit
from goods.outlines import box, polygon, slanted
from goods.sheet import WHO, GoodsSheet
from goods.tones import GRADE, INK, PRISM, TONE, WHITE
from grades import GRADES, RAINBOW, metal
from pen import BOTH, mix, star, xy

STONES = {  # tone, corners, radius, height for its width, sparks around it, stars below it
    "spark": ("green", 6, 46, 1.3, 6, 1),
    "glow": ("cyan", 8, 62, 1.16, 12, 2),
    "flare": ("pink", 10, 80, 1.1, 20, 3),
    "any": ("violet", 8, 104, 1.12, 0, 0),
}
GEM = {  # stones in other colours than their card
    "flare": ("#FFE9F2", "#FF6FAC", "#E0327E", "#7A1030"),
    "any": (WHITE, "#F3EEFF", "#C9B6FF", "#5A3DE0"),
}


class Cards(GoodsSheet):
    def prism(self, x2=1, y2=0.6):
        """All colours, for the highest grade."""
        return self.linear([(i / 4, colour) for i, colour in enumerate(PRISM)], 0, 0, x2, y2)

    # ---- an artist's card
    def card(self, who, theme):
        """A card of grade S without words, 226 x 318."""
        light, main, _, dark = GRADES["S"]
        edge = self.linear(metal("S"), 0, 0, 1, 1)
        self.shadow(box(-116, -162, 232, 324, 14), 8, 12, 0.5)
        with self.cut(box(-113, -159, 226, 318, 12)):
            self.person(who, theme, True, 0, -41, 0.5)
            self.path(box(-113, 50, 226, 109), self.linear([(0, dark, 0), (0.6, dark, 0.8), (1, INK, 0.95)]))
            self.path("M15 -159H69L-73 159H-127Z", WHITE, 0.13)
            self.path("M83 -159H95L-47 159H-59Z", WHITE, 0.14)
            self.path("M-113 102L113 92V95L-113 105Z", light)
        self.path(box(-114, -160, 228, 320, 13), stroke=edge, width=7)
        self.path(box(-109, -155, 218, 310, 10), stroke=INK, width=1.4, opacity=0.5)
        with self.at(-113, -159):
            self.add(kit.feathers("S", 1))
        self.path("M-54 161L-36 154H36L54 161L0 170Z", edge, stroke=INK, width=1.6)
        self.path("M0 152L6 158L0 164L-6 158Z", light, stroke=INK, width=1.2)
        self.shield(-98, -141, "s")
        self.ellipse(-84, 124, 18, fill=INK, opacity=0.85)
        self.ellipse(-84, 124, 18, fill="none", more=f'stroke="{main}" stroke-width="2"')
        self.emblem(WHO[who]["group"], -84, 124, 23, light)
        for i in range(5):
            self.path(star(-46 + i * 21, 126, 9, 4.6), light)

    def shield(self, x, y, grade, size=1):
        """The grade's letter, as on the cards."""
        light, main, deep, dark = GRADES[grade.upper()]
        shine = RAINBOW if grade == "r" else [(0, light), (0.3, main), (0.62, deep), (0.8, main), (1, light)]
        paint = self.linear(shine, 0, 0, 1, 1)
        with self.at(x, y, size):
            self.path("M-20 -24H20V6L0 25L-20 6Z", paint, stroke=INK, width=2.2)
            self.path("M-15 -19H15V4L0 18L-15 4Z", dark)
            self.letter(grade.upper(), 0, -4, 18, light)

    # ---- materials: a dark card with a bright stone, 270 x 360
    def materials(self, size, x, y, gap, turn, kinds=("spark", "glow", "flare")):
        """Three cards side by side, the middle one in front."""
        for i in (0, 2, 1):
            away = i - 1
            with self.at(x + away * gap, y + abs(away) * gap * 0.12, size if away else size * 1.06, away * turn):
                self.material(kinds[i])

    def material(self, kind, has_shadow=True):
        tone, corners, radius, tall, _, stars = STONES[kind]
        rim = "gold" if kind == "flare" else tone
        ground = box(-135, -180, 270, 360, 12)
        if has_shadow:
            self.shadow(ground, 12, 14, 0.5)
        self.path(ground, self.downwards("#2E2A62", "#191638", "#0E0C24"))
        with self.cut(ground):
            self.material_ground(kind)
        if kind == "flare":
            self.wings(0, 4, 3, "gold", 74, 15)
        with self.at(0, -6):
            self.gem(radius, corners, GEM.get(kind, TONE[tone]), tall)
        self.glints([(radius * 0.5, -radius * 1.05, radius * 0.42), (-radius * 0.8, radius * 0.5, radius * 0.24)])
        self.path(box(-127, -172, 254, 344, 8), stroke=self.metal(rim), width=5)
        self.path(box(-119, -164, 238, 328, 5), stroke=TONE[rim][0], width=1.2, opacity=0.4)
        for x, y, turn in ((-127, -172, 0), (127, -172, 90), (127, 172, 180), (-127, 172, 270)):
            corner = f'transform="translate({x} {y}) rotate({turn})"'
            self.path("M0 0L40 0L30 10L10 10L10 30L0 40Z", self.metal(rim), more=corner)
        for i in range(stars):
            self.path(star((i - (stars - 1) / 2) * 24, 154, 9, 2.4, 4), TONE[rim][0])

    def material_ground(self, kind):
        """Light and sparks behind the stone, and the plate that it floats above."""
        tone, _, radius, _, sparks, _ = STONES[kind]
        light, main, _, _ = TONE[tone]
        self.kestrel(0, 60, 4.4, "none", line=main, width=2, opacity=0.22)
        for x, wide, opacity in ((-190, 60, 0.05), (-60, 24, 0.06), (30, 90, 0.045), (170, 20, 0.06)):
            self.path(slanted(x, wide, 90, -180, 180), WHITE, opacity)
        self.halo(0, -6, radius * 2.9, main, 0.85)
        self.halo(0, -6, radius * 1.7, light, 0.5)
        self.shadow_below(0, 122, radius * 1.1, 12, 0.8)
        half = radius * 0.9
        self.path(f"M{-half:g} 120L0 104L{half:g} 120L0 138Z", mix(main, INK, 0.55))
        self.path(f"M{-half:g} 120L0 138L{half:g} 120", stroke=main, width=3)
        colours = light, WHITE, "#FFE7A6" if kind == "flare" else light
        for _ in range(sparks):
            x, y = self.anywhere((-112, -150, 112, 110))
            if abs(x) > radius * 0.9 or abs(y) > radius * 1.2:
                spark = star(x, y, self.random.choice((5, 7, 11)), 1.5, 4)
                self.path(spark, self.random.choice(colours), 0.85)

    def gem(self, radius, corners, colours, tall):
        """A cut stone: a table in the middle, two rows of facets lit from the upper left."""
        light, main, deep, dark = colours

        def point(corner, reach):
            turn = corner * 2 * math.pi / corners
            return radius * reach * math.sin(turn), -radius * reach * tall * math.cos(turn)

        def facet(*points):
            x = sum(x for x, _ in points) / 3 / radius
            y = sum(y for _, y in points) / 3 / radius / tall
            lit = (x * -0.4 - y * 0.8) * 0.78 + 0.5 + self.random.uniform(-0.09, 0.09)
            if lit < 0.33:
                colour = mix(dark, deep, max(0, lit) * 3)
            elif lit < 0.66:
                colour = mix(deep, main, (lit - 0.33) * 3)
            else:
                colour = mix(main, light, min(1, (lit - 0.66) * 2.6))
            self.path(polygon(*points), colour)

        around = range(corners)
        self.path(polygon(*(point(i, 1.03) for i in around)), dark, stroke=dark, width=radius * 0.05)
        for i in around:
            facet(point(i, 1), point(i + 1, 1), point(i + 0.5, 0.62))
            facet(point(i + 0.5, 0.62), point(i + 1.5, 0.62), point(i + 1, 1))
        table = self.linear([(0, light), (0.5, main), (1, mix(main, deep, 0.5))], 0.2, 0, 0.8, 1)
        self.path(polygon(*(point(i + 0.5, 0.62) for i in around)), table)
        reflection = point(0.5, 0.62), point(corners - 0.5, 0.62), point(corners - 1.5, 0.62), point(0, 0.1)
        self.path(polygon(*reflection), WHITE, 0.34)
        edge = "M" + "L".join(xy(point(i, 0.99)) for i in (-1.6, -0.98, 0))
        self.path(edge, stroke=WHITE, width=radius * 0.045, opacity=0.85)

    def wings(self, x, y, count, tone, gap, wide, high=62, rise=15):
        """Feathers left and right, as in the game's mark: each one higher and shorter than the last."""
        with self.at(x, y):
            for side in BOTH:
                for i in range(count):
                    near = gap + i * (wide + 4)
                    far = near + wide
                    top, foot = -high / 2 - i * rise, high / 2 - i * rise * 1.5
                    feather = (
                        f"M{side * near:g} {top + 4:g}L{side * far:g} {top - 5:g}L{side * far:g} {foot - wide * 0.8:g}"
                        f"L{side * near:g} {foot + wide * 0.25:g}Z"
                    )
                    self.path(feather, self.metal(tone), stroke=TONE[tone][3], width=2)
                    self.path(f"M{side * (near + 3.5):g} {top + 8:g}V{foot - 8:g}", stroke=WHITE, width=2, opacity=0.6)

    # ---- small ones
    def shelf_card(self, grade, x, y, size, turn):
        """As it stands on a shelf, 176 x 336."""
        light, main, deep, dark = TONE[GRADE[grade]]
        with self.at(x, y, size, turn):
            ground = self.downwards(main, deep, dark)
            self.path(box(-88, -168, 176, 336, 18), ground, stroke=self.prism() if grade == "r" else light, width=18)
            self.kestrel(0, 0, 1.5, light)

    def small_card(self, x, y, tone, turn, size=1):
        """34 x 48, with the mark."""
        light, main, deep, _ = TONE[tone]
        with self.at(x, y, size, turn):
            outline = box(-17, -24, 34, 48, 5)
            self.shadow(outline, 2, 3, 0.5)
            self.path(outline, self.downwards(mix(main, WHITE, 0.2), main, deep), stroke=light, width=2.6)
            self.kestrel(0, 0, 0.33, WHITE, True)
