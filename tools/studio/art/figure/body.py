"""The body, and how cloth lies on it."""

from artists.groups import EMBLEM
from figure.hats import Hats
from pen import INK, brightness, lighter, mix, moved, smooth, xy


def bare(*parts, when=lambda look: True):
    """Above an outfit that leaves "arms" or "shoulders" free: always, or only with some looks."""

    def mark(outfit):
        outfit.bare = getattr(outfit, "bare", {}) | dict.fromkeys(parts, when)
        return outfit

    return mark


class Body(Hats):
    """The origin is the pit of the neck. All is drawn from the front, and on_body() turns the torso: the far shoulder
    shortens, the centre line bows to the far side, one shoulder drops."""

    def __init__(self, look):
        super().__init__(look)
        self.shoulders = look.shoulders or (152 if look.man else 138)
        self.bare_arms, self.bare_shoulders = self.is_bare("arms"), self.is_bare("shoulders")
        self.sleeve = self.main
        self.cloths = []  # outlines that a print covers

    def is_bare(self, part):
        when = getattr(self.find_kind("outfit", self.look.outfit), "bare", {}).get(part)
        return bool(when and when(self.look))

    def on_body(self, x, y):
        turn = self.look.body_turn
        half = self.shoulders
        return x * (1 - 0.13 * turn * (1 if x > 0 else -1)) + turn * 16 * max(0, 1 - (x / half) ** 2) * min(
            1, max(0, (y + 30) / 60)
        ), y + self.look.shoulder_drop * x / half * max(0, 1 - max(0, y) / 240)

    def fitted(self, path, side=1):
        return moved(path, lambda x, y: self.on_body(x * side, y))

    def fabric(self, colour, contrast=1):
        return self.linear(
            [
                (0, lighter(colour, 0.12 * contrast)),
                (0.42, colour),
                (1, mix(colour, "#4A3E9A" if brightness(colour) > 0.62 else INK, 0.50 * contrast)),
            ],
            -self.shoulders,
            -20,
            self.shoulders * 0.9,
            190,
            True,
        )

    def piece(self, path, colour, side=1, opacity=1, rim=0):
        shape = self.fitted(path, side)
        self.path(shape, self.fabric(colour), opacity)
        if rim:
            self.rim_light(shape, 5, 0.8, rim)
        return shape

    def piping(self, path, colour, width=2.2, side=1):
        shape = self.fitted(path, side)
        self.path(shape, stroke=colour, width=width * 4.4, opacity=0.16)
        self.path(shape, stroke=colour, width=width * 2.2, opacity=0.30)
        self.path(shape, stroke=lighter(colour, 0.45), width=width)

    def torso(self, neck="crew", inset=0):
        """Closed outline: neckline plus both sides down to the hip."""
        half = self.shoulders - inset
        waist = 10 if self.look.man else 20
        drop = 4 if inset else 0
        shoulder = [(64, -5 + drop), (86, 2.5 + drop)]
        necks = dict(
            crew=[(0, 14), (24, 10), (38, -6), (42, -18)],
            scoop=[(0, 50), (28, 42), (46, 16), (52, -11)],
            v=[(0, 66), (20, 38), (36, 8), (44, -17)],
            high=[(0, -24), (20, -26), (35, -34), (38, -18)],
            tank=[(0, 46), (26, 40), (44, 12), (50, -8)],
        )
        arm = [(half - 26, 9), (half - 31, 50), (half - 34, 92)]
        hip = [(half - 38 - waist * 0.6, 130), (half - 38 - waist, 165), (half - 34 - waist * 0.7, 205)]
        if neck == "off":
            edge = [(0, 58), (50, 55), (half - 24, 42), (half - 32, 92)] + hip
        elif neck == "halter":
            edge = [(0, 8), (18, 2), (31, -26), (38, -22), (50, 20), (half - 52, 64), (half - 35, 92)] + hip
        elif neck == "tube":
            edge = [(0, 66), (24, 58), (52, 58), (half - 36, 74), (half - 34, 96)] + hip
        elif neck == "tank":
            edge = necks[neck] + [(72, 2), (half - 52, 26), (half - 46, 64), (half - 35, 96)] + hip
        else:
            edge = necks[neck] + shoulder + arm + hip
        right = [self.on_body(*point) for point in edge]
        left = [self.on_body(-x, y) for x, y in edge][::-1]
        return f"M{xy(right[0])}" + smooth(right) + f"L{xy(left[0])}" + smooth(left) + "Z"

    def arm(self, side, puff=0, top=8, end=0):
        """Sleeve outline; end = y of a short sleeve's hem."""
        half = self.shoulders
        close = 0 if puff > 4 else 1
        outer = [
            (half - 44, top - 3),
            (half - 25, top + 0.5),
            (half - 6 + puff * 0.5, top + 17),
            (half + 3 + puff * 0.9, 62),
            (half + 7 + puff * 1.2, 120),
            (half + 10 + puff, 168),
            (half + 10 + puff * 0.7, 206),
        ]
        inner = [
            (half - 24 - (1 - close) * 18, 206),
            (half - 28 - (1 - close) * 16, 150),
            (half - 34 - (1 - close) * 6, 94),
            (half - 40, 50),
        ]
        if end:
            cut_off = lambda points, hem: [point for point in points if point[1] < hem - 6] + [
                (
                    lambda before, after: (
                        before[0] + (after[0] - before[0]) * (hem - before[1]) / (after[1] - before[1]),
                        hem,
                    )
                )(
                    [point for point in points if point[1] < hem - 6][-1],
                    [point for point in points if point[1] >= hem - 6][0],
                )
            ]
            outer = cut_off(outer, end)
            inner = cut_off(inner[::-1], end - 8)[::-1]
        out = [self.on_body(side * x, y) for x, y in outer]
        back = [self.on_body(side * x, y) for x, y in inner]
        return f"M{xy(out[0])}" + smooth(out) + f"L{xy(back[0])}" + smooth(back) + "Z"

    def skin_body(self):
        neck = 30 if not self.look.man else 37
        half = self.shoulders
        for side in (-1, 1):
            if self.bare_arms:
                sleeve = self.arm(side)
                self.path(
                    sleeve,
                    self.linear(
                        [(0, self.skin), (0.55, self.skin), (1, self.shade)],
                        -half if side < 0 else half - 44,
                        0,
                        -half + 50 if side < 0 else half + 10,
                        0,
                        True,
                    ),
                )
                self.clip(sleeve)
                self.path(
                    self.fitted(
                        f"M {half - 44:g} 60 L {half - 28:g} 110 L {half - 12:g} 210 L {half - 60:g} 210 Z", side
                    ),
                    self.shadow,
                    0.35,
                )
                self.end()
                self.rim_light(sleeve, 6, 0.85, 0.4, side)
        bare = self.bare_shoulders
        edge = [(neck, -78), (neck, -36)] + (
            [
                (neck + 5, -20),
                (neck + 24, -8),
                (half - 40, 5),
                (half - 18, 13),
                (half - 8, 34),
                (half - 22, 70),
                (half - 44, 92),
            ]
            if bare
            else [(neck + 3, -18), (neck + 9, 2), (neck + 13, 40), (neck + 13, 90)]
        )
        right = [self.on_body(*point) for point in edge]
        left = [self.on_body(-x, y) for x, y in edge][::-1]
        self.path(
            f"M{xy(right[0])}" + smooth(right) + f"L{xy(left[0])}" + smooth(left) + "Z",
            self.linear([(0, self.skin), (0.55, self.skin), (1, self.shade)], -half, 0, half, 0, True),
        )
        self.path(
            self.fitted(
                f"M -{neck:g} -80 L {neck:g} -80 L {neck + 1:g} -34 C {neck + 2:g} -16 26 4 2 6 "
                f"C -14 2 -30 -18 -{neck:g} -44 Z"
            ),
            self.shadow,
            0.60,
        )  # shadow of the chin
        for side in (-1, 1):
            self.path(self.fitted("M 9 14 C 28 8 56 5 80 8", side), stroke=self.shadow, width=2.2, opacity=0.45)
        self.path(self.fitted("M 6 6 C 3 13 -3 13 -6 6"), stroke=self.shadow, width=2, opacity=0.45)
        if self.bare_shoulders:
            self.path(self.fitted("M 0 62 C -3 50 -3 44 0 36"), stroke=self.shadow, width=2, opacity=0.3)

    def cloth(self, shape, colour):
        self.cloths.append(shape)
        self.path(shape, self.fabric(colour))

    def sleeves(self, colour, puff=0, top=8):
        self.sleeve = colour
        half = self.shoulders
        shade = "#4A3E9A" if brightness(colour) > 0.62 else INK
        for side in (-1, 1):
            sleeve = self.arm(side, puff, top)
            self.cloth(sleeve, colour)
            self.clip(sleeve)
            for fold, depth in ((104, 15), (140, 19), (176, 13)):
                self.path(
                    self.fitted(
                        f"M {half - 52:g} {fold - depth:g} "
                        f"C {half - 30:g} {fold - depth * 0.2:g} {half - 16:g} {fold + 4:g} "
                        f"{half + 4 + puff * 0.6:g} {fold + 7:g} "
                        f"C {half - 14:g} {fold + 10:g} {half - 34:g} {fold + depth * 0.7:g} {half - 52:g} "
                        f"{fold + depth * 0.4:g} Z",
                        side,
                    ),
                    shade,
                    0.13,
                )
            self.path(
                self.fitted(
                    f"M {half - 54:g} 40 L {half - 50:g} 92 L {half - 60:g} 210 L {half - 14:g} 210 "
                    f"C {half - 18:g} 170 {half - 24:g} 130 {half - 30:g} 60 Z",
                    side,
                ),
                shade,
                0.28,
            )
            self.end()
            self.rim_light(sleeve, 6, 0.9, 0.35, side)

    def short_sleeves(self, colour, hem=92):
        """Sleeves with a hem, which lies at this height."""
        half = self.shoulders
        for side in (-1, 1):
            sleeve = self.arm(side, 9, 8, hem)
            self.cloth(sleeve, colour)
            self.clip(sleeve)
            self.path(
                self.fitted(
                    f"M {half - 54:g} 40 L {half - 50:g} 92 L {half - 60:g} 210 L {half - 14:g} 210 "
                    f"C {half - 18:g} 170 {half - 24:g} 130 {half - 30:g} 60 Z",
                    side,
                ),
                INK,
                0.26,
            )
            self.path(
                self.fitted(f"M {half - 50:g} {hem - 11:g} L {half + 30:g} {hem - 3:g}", side),
                stroke=lighter(colour, 0.3),
                width=6,
            )
            self.end()
            self.rim_light(sleeve, 5, 0.8, 0.35, side)

    def fronts(self, colour, above=30, below=44):
        """Two open jacket fronts; above, below = half the opening at the top and at the hem."""
        half = self.shoulders
        for side in (-1, 1):
            front = self.fitted(
                f"M 40 -22 C 62 -8 84 1 {half - 25:g} 8 C {half - 25:g} 34 {half - 31:g} 66 {half - 33:g} 96 "
                f"C {half - 39:g} 130 {half - 44:g} 170 {half - 38:g} 206 L {below:g} 206 "
                f"C {below - 2:g} 140 {above + 8:g} 80 {above:g} 20 Z",
                side,
            )
            self.cloth(front, colour)
            self.clip(front)
            self.path(
                self.fitted(
                    f"M {half - 32:g} 96 C 84 116 68 126 52 128 C 68 136 88 132 {half - 34:g} 114 Z "
                    f"M {half - 38:g} 146 C 84 168 70 176 54 178 C 74 186 90 178 {half - 42:g} 162 Z",
                    side,
                ),
                "#4A3E9A" if brightness(colour) > 0.62 else INK,
                0.2,
            )
            self.end()

    def neck_band(self, colour, width):
        """Collar band that follows the round neckline."""
        band = self.fitted("M -41 -18 C -37 4 -24 %g 0 %g C 24 %g 37 4 41 -18" % ((15 - width * 0.2,) * 3))
        dark = mix(colour, "#4A3E9A" if brightness(colour) > 0.62 else INK, 0.5)
        self.path(band, stroke=dark, width=width + 1.6, opacity=0.6, more='style="stroke-linecap:butt"')
        self.path(band, stroke=colour, width=width, more='style="stroke-linecap:butt"')
        if width > 10:
            self.path(
                band,
                stroke=dark,
                width=width * 0.7,
                opacity=0.3,
                more='stroke-dasharray="1.4 5" style="stroke-linecap:butt"',
            )

    def shoulder_band(self, cloth, accent):
        half = self.shoulders
        self.piece(
            f"M -{half - 10:g} 28 C -70 54 70 54 {half - 10:g} 28 C {half + 2:g} 30 {half + 14:g} 46 {half + 16:g} 68 "
            f"C {half + 12:g} 74 {half + 2:g} 78 {half - 10:g} 78 C 60 92 -60 92 -{half - 10:g} 78 "
            f"C -{half + 2:g} 78 -{half + 12:g} 74 -{half + 16:g} 68 C -{half + 14:g} 46 -{half + 2:g} 30 "
            f"-{half - 10:g} 28 Z",
            cloth,
        )
        self.piping(
            f"M -{half + 13:g} 72 C -{half - 10:g} 78 -60 92 0 88 C 60 92 {half - 10:g} 78 {half + 13:g} 72",
            accent,
            1.9,
        )

    def roll_neck(self, colour):
        """A soft roll neck."""
        self.piece("M -38 -46 C -14 -34 14 -34 38 -46 L 44 -14 C 16 4 -16 4 -44 -14 Z", lighter(colour, 0.10))
        self.path(
            self.fitted("M -39 -34 C -14 -22 14 -22 39 -34 M -42 -20 C -14 -6 14 -6 42 -20"),
            stroke=INK,
            width=1.4,
            opacity=0.3,
        )

    def emblem(self, x, y, size, colour):
        """The group's mark, on the cloth."""
        self.motif_mark(*self.on_body(x, y), size, colour)

    def motif_mark(self, x, y, size, colour):
        self.begin(f'transform="translate({x:.1f} {y:.1f}) scale({size / 20:.3f})"')
        self.add(EMBLEM[self.look.group].replace("currentColor", colour))
        self.end()
