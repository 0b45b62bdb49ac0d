"""Clothes, and what is worn around the neck."""

from figure.body import bare
from figure.prints import Prints
from pen import BOTH, INK, clockwise, darker, exact, lighter, mix, moved, star, xy


class Clothes(Prints):
    def draw_outfit(self):
        self.draw_kind("outfit", self.look.outfit)
        self.apply_print()

    def draw_neckwear(self):
        if self.look.neckwear:
            self.draw_kind("neckwear", self.look.neckwear)

    def outfit_bomber(self):
        self.sleeves(self.main, 8)
        self.path(self.torso(self.look.neck or "scoop", 9), self.fabric(self.inner))
        self.emblem(0, 118, 20, mix(self.inner, self.accent, 0.55))
        self.fronts(self.main, 32, 52)
        for side in BOTH:
            self.piece("M 27 -36 C 38 -32 48 -24 54 -13 C 52 6 46 24 37 40 C 29 30 28 4 25 -18 Z", self.main_dark, side)
            for i in range(6):
                self.path(
                    self.fitted(f"M {30 + i * 1.6:g} {-26 + i * 10:g} L {50 - i * 1.4:g} {-20 + i * 9.6:g}", side),
                    stroke=self.main,
                    width=1.6,
                    opacity=0.7,
                )
            self.piping("M 36 38 C 44 84 50 140 52 206", self.accent, 2, side)
            shape = self.arm(side, 8)
            self.clip(shape)
            self.path(
                self.fitted(
                    f"M {self.shoulders - 46:g} 74 L {self.shoulders + 30:g} 86 M {self.shoulders - 46:g} 86 "
                    f"L {self.shoulders + 30:g} 98",
                    side,
                ),
                stroke=self.accent,
                width=5,
                opacity=0.95,
            )
            self.end()

    def outfit_blazer(self):
        self.sleeves(self.main, 3)
        self.path(self.torso("crew" if self.look.shirt else "v", 9), self.fabric(self.inner))
        if self.look.shirt:
            for side in BOTH:
                self.piece("M 3 10 L 32 -36 L 42 -18 L 24 26 Z", lighter(self.inner, 0.4), side)
            self.piece("M -8 10 L 8 10 L 5 26 L 12 110 L 0 128 L -12 110 L -5 26 Z", self.accent)
        self.fronts(self.main, 14, 20)
        for side in BOTH:
            shape = self.piece(
                "M 36 -26 C 43 -20 47 -16 51 -9 C 52 10 58 26 76 38 L 60 48 L 69 57 "
                "C 56 92 38 124 16 146 C 14 96 22 30 36 -26 Z",
                self.main_light,
                side,
            )
            self.path(shape, stroke=self.main_dark, width=1.4, opacity=0.7)
            self.piping("M 69 57 C 56 92 38 124 16 146", self.accent, 1.8, side)
        self.ellipse(*self.on_body(2, 164), 5, fill=self.accent)
        self.path(star(*self.on_body(-64, 74), 10, 4, 4), self.accent_light)
        self.path(self.fitted("M -64 84 L -64 104"), stroke=self.accent_light, width=1.6)

    def outfit_hoodie(self):
        self.sleeves(self.main, 10)
        self.cloth(self.torso("crew"), self.main)
        for side in BOTH:
            self.piece("M 0 32 C 20 26 36 -2 40 -40 C 60 -32 76 -18 80 2 C 66 26 36 46 0 50 Z", self.main_light, side)
            self.path(self.fitted("M 0 32 C 20 26 36 -2 40 -38", side), stroke=self.main_dark, width=2.4, opacity=0.8)
            self.path(self.fitted("M 14 40 C 17 60 18 78 16 96", side), stroke=self.accent_light, width=3.4)
            self.path(self.fitted("M 16 94 L 16 106", side), stroke="#fff", width=5)
        self.emblem(0, 142, 32, self.accent_light)

    def outfit_moto(self):
        self.sleeves(self.main, 4)
        self.path(self.torso(self.look.neck or "crew", 9), self.fabric(self.inner))
        self.fronts(self.main, 22, 30)
        for side in BOTH:
            shape = self.piece(
                "M 35 -30 C 48 -22 54 -14 58 -6 L 88 32 L 64 44 L 47 74 C 33 50 26 10 35 -30 Z", self.main_light, side
            )
            self.path(shape, stroke=self.main_dark, width=1.6, opacity=0.8)
            for stud in ((77, 31), (52, 61), (41, 32), (48, 0)):
                self.ellipse(*self.on_body(side * stud[0], stud[1]), 2.8, fill="#E8EAF8")
            self.path(self.fitted("M 47 74 C 40 116 34 160 31 206", side), stroke="#C9CCE6", width=3.2)
            shape = self.arm(side, 4)
            self.clip(shape)
            self.path(
                self.fitted(
                    f"M {self.shoulders - 44:g} 10 L {self.shoulders + 8:g} 44 M {self.shoulders - 56:g} 10 "
                    f"L {self.shoulders - 4:g} 44",
                    side,
                ),
                stroke=self.accent,
                width=3,
                opacity=0.95,
            )
            self.end()
        self.path(self.fitted("M 60 142 L 88 132"), stroke="#C9CCE6", width=3.2)

    def outfit_stage(self):
        self.sleeves(self.main, 3)
        self.cloth(self.torso("high"), self.main)
        self.piece("M -37 -40 C -14 -28 14 -28 37 -40 L 40 -12 C 14 2 -14 2 -40 -12 Z", self.main_light)
        self.piping("M -37 -39 C -14 -27 14 -27 37 -39", self.accent, 1.8)
        self.path(self.fitted("M -2 -4 L -2 206"), stroke=self.main_dark, width=2)
        for i in range(5):
            y = 24 + i * 38
            self.path(
                self.fitted(f"M -48 {y - 8:g} C -24 {y + 3:g} 24 {y + 3:g} 48 {y - 8:g}"), stroke=self.accent, width=4.5
            )
            for x, dot_y, size in ((-48, y - 8, 5.6), (48, y - 8, 5.6), (0, y, 4)):
                self.ellipse(*self.on_body(x, dot_y), size, fill=self.accent_light)
        for side in BOTH:
            self.piece(
                f"M {self.shoulders - 54:g} -2 C {self.shoulders - 26:g} -6 {self.shoulders + 6:g} 6 "
                f"{self.shoulders + 13:g} 30 "
                f"C {self.shoulders - 14:g} 25 {self.shoulders - 34:g} 20 {self.shoulders - 56:g} 16 Z",
                self.accent,
                side,
            )
            for i in range(7):
                self.path(
                    self.fitted(
                        f"M {self.shoulders - 44 + i * 9:g} {18 + i * 2:g} "
                        f"L {self.shoulders - 44 + i * 9.4:g} {36 + i * 2.2:g}",
                        side,
                    ),
                    stroke=self.accent_light,
                    width=3,
                )
        self.path(self.fitted(f"M {self.shoulders - 38:g} 14 C 50 62 0 92 -50 92"), stroke=self.accent_light, width=3.2)
        self.path(self.fitted(f"M {self.shoulders - 38:g} 18 C 54 80 0 112 -50 96"), stroke=self.accent, width=2.4)

    def outfit_harness(self):
        self.sleeves(self.inner, 0)
        self.path(self.torso("high"), self.fabric(self.inner))
        for i in range(3):
            self.path(
                self.fitted(f"M -37 {-32 + i * 8:g} C -14 {-23 + i * 8:g} 14 {-23 + i * 8:g} 37 {-32 + i * 8:g}"),
                stroke=INK,
                width=1.4,
                opacity=0.35,
            )
        for side in BOTH:
            for width, colour, opacity in ((12, self.main, 1), (1.8, self.accent_light, 0.9)):
                self.path(
                    self.fitted("M 60 0 C 58 54 50 92 34 116 L 30 206", side),
                    opacity=opacity,
                    stroke=colour,
                    width=width,
                )
            self.ellipse(*self.on_body(side * 54, 66), 7.5, fill=self.accent_light)
            self.ellipse(*self.on_body(side * 54, 66), 4, fill=self.main)
        self.path(self.fitted("M -42 106 C -14 116 14 116 42 106"), stroke=self.main, width=12)
        x = self.on_body(0, 0)[0]
        self.add(
            f'<rect x="{x - 12:.1f}" y="101" width="24" height="22" rx="5" fill="{self.main}" '
            f'stroke="{self.accent_light}" stroke-width="4"/>'
        )

    @bare("shoulders")
    def outfit_off(self):
        self.sleeves(self.main, 12, 58)
        self.cloth(self.torso("off"), self.main)
        self.shoulder_band(self.main_light, self.accent)
        for x in range(-6, 7):
            self.path(
                self.fitted(
                    f"M {x * 21:g} {54 - x * x * 0.62:g} "
                    f"C {x * 21 + 2:g} {62 - x * x * 0.5:g} {x * 21 + 2:g} {70 - x * x * 0.4:g} {x * 21.6:g} "
                    f"{80 - x * x * 0.35:g}"
                ),
                stroke=INK,
                width=1.6,
                opacity=0.18,
            )

    @bare("arms", "shoulders")
    def outfit_halter(self):
        self.cloth(self.torso("halter"), self.main)
        self.piping("M -31 -26 C -20 0 -10 8 0 8 C 10 8 20 0 31 -26", self.accent, 2)
        for side in BOTH:
            self.piping(f"M 38 -22 C 44 10 60 50 {self.shoulders - 38:g} 86", self.accent, 1.7, side)
        for i in range(4):
            self.path(
                self.fitted(
                    f"M -{self.shoulders - 50:g} {96 + i * 30:g} "
                    f"C -20 {112 + i * 30:g} 20 {112 + i * 30:g} {self.shoulders - 50:g} {96 + i * 30:g}"
                ),
                stroke=self.main_light,
                width=2.4,
                opacity=0.55,
            )
        self.path(star(*self.on_body(0, 44), 9, 3.6, 4), self.accent_light)

    @bare("arms", "shoulders")
    def outfit_tube(self):
        self.cloth(self.torso("tube"), self.main)
        self.piping(
            f"M -{self.shoulders - 37:g} 74 C -70 60 -30 56 0 66 C 30 56 70 60 {self.shoulders - 37:g} 74",
            self.accent,
            2,
        )
        self.path(self.fitted("M 0 70 L 0 206"), stroke=self.main_light, width=2, opacity=0.5)
        for side in BOTH:
            self.path(self.fitted("M 54 4 C 52 24 52 40 50 60", side), stroke=self.accent, width=4)
            self.path(self.fitted("M 30 74 C 34 120 30 160 34 206", side), stroke=self.main_light, width=2, opacity=0.5)

    def outfit_puffer(self):
        self.sleeves(self.main, 20)
        self.path(self.torso(self.look.neck or "crew", 9), self.fabric(self.inner))
        self.emblem(0, 110, 18, mix(self.inner, self.accent, 0.6))
        self.fronts(self.main, 30, 40)
        for side in BOTH:
            self.piece(
                "M 27 -46 C 48 -46 68 -32 72 -8 C 62 16 48 28 35 36 C 26 10 24 -20 27 -46 Z", self.main_light, side
            )
            self.path(self.fitted("M 34 -34 C 48 -32 58 -24 62 -10", side), stroke="#fff", width=4, opacity=0.3)
            for y in (46, 88, 130, 172):
                self.path(
                    self.fitted(f"M 37 {y:g} C 60 {y + 9:g} 84 {y + 8:g} {self.shoulders - 36:g} {y - 4:g}", side),
                    stroke=self.main_dark,
                    width=3,
                    opacity=0.8,
                )
                self.path(
                    self.fitted(
                        f"M 44 {y + 9:g} C 60 {y + 16:g} 80 {y + 15:g} {self.shoulders - 42:g} {y + 6:g}", side
                    ),
                    stroke="#fff",
                    width=3.6,
                    opacity=0.24,
                )
            self.clip(self.arm(side, 20))
            for y in (46, 88, 130, 172):
                self.path(
                    self.fitted(
                        f"M {self.shoulders - 36:g} {y + 2:g} "
                        f"C {self.shoulders - 16:g} {y + 8:g} {self.shoulders + 10:g} {y + 8:g} "
                        f"{self.shoulders + 44:g} {y - 2:g}",
                        side,
                    ),
                    stroke=self.main_dark,
                    width=3,
                    opacity=0.8,
                )
                self.path(
                    self.fitted(
                        f"M {self.shoulders - 22:g} {y + 14:g} "
                        f"C {self.shoulders - 8:g} {y + 17:g} {self.shoulders + 6:g} {y + 17:g} "
                        f"{self.shoulders + 18:g} {y + 12:g}",
                        side,
                    ),
                    stroke="#fff",
                    width=3.6,
                    opacity=0.24,
                )
            self.end()
            self.piping("M 34 34 C 38 84 40 140 40 206", self.accent, 2, side)

    def outfit_wrap(self):
        self.sleeves(self.main, 14)
        self.path(self.torso("v", 9), self.fabric(self.inner))
        for side in (1, -1):
            self.cloths.append(
                self.piece(
                    f"M 34 -30 C 60 -10 90 1 {self.shoulders - 25:g} 8 "
                    f"C {self.shoulders - 25:g} 34 {self.shoulders - 31:g} 70 {self.shoulders - 33:g} 96 "
                    f"C {self.shoulders - 39:g} 130 {self.shoulders - 44:g} 170 {self.shoulders - 38:g} 206 L "
                    "-40 206 C -40 170 -36 146 -30 124 "
                    "C -2 98 26 40 34 -30 Z",
                    self.main,
                    side,
                )
            )
            self.apply_print()
            self.cloths = []
            self.piece("M 28 -40 C 24 26 2 84 -66 150 L -66 182 C 12 118 42 38 48 -20 Z", self.accent, side)
            self.path(
                self.fitted("M 37 -28 C 32 32 8 92 -66 165", side), stroke=self.accent_light, width=2, opacity=0.9
            )
        self.piece(
            f"M -{self.shoulders - 46:g} 158 C -40 172 40 172 {self.shoulders - 46:g} 158 "
            f"L {self.shoulders - 40:g} 206 L -{self.shoulders - 40:g} 206 Z",
            self.inner,
        )
        self.piping(f"M -{self.shoulders - 46:g} 160 C -40 174 40 174 {self.shoulders - 46:g} 160", self.accent, 1.8)
        self.emblem(58, 92, 18, self.accent_light)

    def outfit_track(self):
        self.sleeves(self.main, 7)
        self.cloth(self.torso("high"), self.main)
        self.piece("M -41 -42 C -14 -26 14 -26 41 -42 L 46 -12 C 14 6 -14 6 -46 -12 Z", self.main_light)
        self.path(self.fitted("M 0 -30 L 0 206"), stroke="#E8EAF8", width=3.4)
        self.ellipse(*self.on_body(0, 6), 5, 8, self.accent_light)
        for side in BOTH:
            sleeve = self.arm(side, 7)
            self.clip(sleeve)
            for i, colour in enumerate((self.inner, self.accent)):
                self.path(
                    self.fitted(
                        f"M {self.shoulders - 44 + i * 9:g} 0 "
                        f"C {self.shoulders - 20 + i * 9:g} 10 {self.shoulders - 14 + i * 9:g} "
                        f"40 {self.shoulders - 12 + i * 9:g} 210",
                        side,
                    ),
                    stroke=colour,
                    width=6,
                )
            self.end()
            self.path(
                self.fitted(f"M 46 -10 C 70 4 88 12 {self.shoulders - 32:g} 14", side), stroke=self.accent, width=4
            )
        self.emblem(-52, 72, 17, self.accent_light)

    def outfit_shirt(self):
        self.sleeves(self.main, 6)
        self.cloth(self.torso(self.look.neck or "v"), self.main)
        self.apply_print()
        for side in BOTH:
            self.path(self.fitted("M 68 2 C 66 70 62 140 58 206", side), stroke=self.inner, width=13)
            self.ellipse(*self.on_body(side * 65, 92), 6, fill=self.accent_light)
            self.piece("M 5 36 C 16 14 28 -12 33 -40 C 48 -30 56 -18 62 -4 L 32 50 Z", self.main_light, side)
        self.path(self.fitted("M 0 66 L 0 206"), stroke=self.main_dark, width=2)
        for y in (90, 126, 162, 198):
            self.ellipse(*self.on_body(7, y), 3.4, fill=self.accent_light)

    @bare("arms")
    def outfit_vest(self):
        self.path(self.torso("crew", 9), self.fabric(self.inner))
        self.emblem(0, 92, 24, self.accent)
        self.fronts(self.main, 36, 46)
        for side in BOTH:
            self.piping("M 37 20 C 44 70 46 140 46 206", self.accent, 2, side)
            self.piece("M 60 92 L 94 86 L 93 124 L 62 130 Z", self.main_light, side)
            self.path(self.fitted("M 60 102 L 94 96", side), stroke=self.main_dark, width=2)

    def outfit_coat(self):
        """Long coat; collar: fur or lapel."""
        self.sleeves(self.main, 9)
        self.path(self.torso("high", 9), self.fabric(self.inner))
        self.roll_neck(self.inner)
        self.fronts(self.main, 24, 6)
        collar = self.look.collar
        self.path(self.fitted("M -4 120 L -4 206"), stroke=self.main_dark, width=2, opacity=0.6)
        for y in (128, 164):
            for side in BOTH:
                self.ellipse(*self.on_body(side * 30, y), 6.5, fill=self.accent_light)
                self.ellipse(*self.on_body(side * 30 - 1.5, y - 1.5), 2.4, fill="#fff")
        for side in BOTH:
            if collar == "fur":
                fur = self.look.fur or mix(self.main, "#B9A8F0", 0.30)
                edge = self.fitted("M 44 -36 C 62 -18 62 8 52 34 C 42 62 22 92 2 122", side)
                self.path(edge, stroke=mix(fur, "#4A3E9A", 0.28), width=46, more='stroke-dasharray="0 19"')
                self.path(edge, stroke=mix(fur, "#4A3E9A", 0.12), width=42, more='stroke-dasharray="0 15"')
                self.path(edge, stroke=fur, width=34)
                self.path(edge, stroke=fur, width=40, more='stroke-dasharray="0 23"')
                self.path(
                    self.fitted("M 42 -34 C 57 -16 57 8 48 32 C 39 57 20 84 3 111", side),
                    stroke=lighter(fur, 0.5),
                    width=27,
                    more='stroke-dasharray="0 17"',
                )
                self.path(
                    self.fitted("M 40 -34 C 53 -16 53 8 44 30 C 36 54 18 80 3 106", side),
                    stroke=lighter(fur, 0.75),
                    width=15,
                )
            else:
                lapel = self.piece(
                    "M 33 -40 C 50 -32 62 -20 66 -4 L 96 36 L 70 46 L 78 60 C 62 100 40 130 10 150 "
                    "C 14 104 18 20 33 -40 Z",
                    self.main_light,
                    side,
                )
                self.path(lapel, stroke=self.main_dark, width=1.5, opacity=0.6)
                self.path(
                    self.fitted("M 78 60 C 62 100 40 130 12 148", side), stroke=self.accent, width=2.6, opacity=0.9
                )
                if self.look.epaulettes:
                    lapel = self.piece(
                        f"M 62 -6 L {self.shoulders - 22:g} 6 L {self.shoulders - 18:g} 26 L 66 10 Z",
                        self.main_light,
                        side,
                    )
                    self.path(lapel, stroke=self.main_dark, width=1.3, opacity=0.6)
                    self.ellipse(*self.on_body(side * 72, 3), 3.4, fill=self.accent_light)

    def outfit_knit(self):
        """Thick jumper with a pattern round the yoke."""
        self.sleeves(self.main, 14)
        self.cloth(self.torso("crew"), self.main)
        self.neck_band(self.main_light, 15)
        name = self.new_id()
        self.definitions.append(
            '<clipPath id="%s">%s</clipPath>'
            % (name, "".join(f'<path d="{clockwise(shape)}"/>' for shape in self.cloths))
        )
        self.add(f'<g clip-path="url(#{name})">')
        for y, colour, width, dashes in (
            (50, self.inner, 9, ""),
            (66, self.accent, 8, "0 16"),
            (80, "#FFFFFF", 5, "0 10"),
            (94, self.inner, 9, ""),
            (94, self.accent, 3, "0 12"),
        ):
            self.path(
                self.fitted(
                    f"M -{self.shoulders + 20:g} {y - 8:g} "
                    f"C -70 {y + 16:g} 70 {y + 16:g} {self.shoulders + 20:g} {y - 8:g}"
                ),
                stroke=colour,
                width=width,
                opacity=0.9,
                more=f'stroke-dasharray="{dashes}"' if dashes else "",
            )
        self.path(
            "".join(f"M{x:g} 106L{x:g} 206" for x in range(-156, 160, 24)), stroke=self.main_dark, width=2, opacity=0.2
        )
        self.end()

    @bare("arms")
    def outfit_tee(self):
        self.short_sleeves(self.main, self.look.short or 92)
        self.cloth(self.torso("crew"), self.main)
        self.neck_band(self.main_light, 8)
        self.apply_print()
        self.draw_motif(0, 100, 34, self.accent_light)

    @bare("arms")
    def outfit_apron(self):
        self.short_sleeves(self.main, self.look.short or 92)
        self.cloth(self.torso("crew"), self.main)
        self.neck_band(self.main_light, 8)
        self.apply_print()
        for side in BOTH:
            self.path(self.fitted("M 44 -8 C 50 20 52 36 50 56", side), stroke=self.inner, width=11)
            self.ellipse(*self.on_body(side * 50, 56), 5, fill=self.accent_light)
        shape = self.piece(
            f"M -56 48 C -20 56 20 56 56 48 C 58 80 66 104 {self.shoulders - 46:g} 124 "
            f"L {self.shoulders - 44:g} 206 L -{self.shoulders - 44:g} 206 L -{self.shoulders - 46:g} 124 "
            "C -66 104 -58 80 -56 48 Z",
            self.inner,
        )
        self.path(shape, stroke=self.accent, width=2.6)
        self.emblem(0, 92, 22, self.accent)
        self.path(
            self.fitted("M -44 136 L 44 136 L 40 178 C 20 188 -20 188 -40 178 Z"),
            stroke=self.accent,
            width=2,
            opacity=0.8,
            more='stroke-dasharray="7 6"',
        )

    outfit_crop = outfit_tee

    @bare("arms", "shoulders")
    def outfit_tank(self):
        self.cloth(self.torso("tank"), self.main)
        self.path(self.fitted("M -46 -8 C -40 30 -24 44 0 44 C 24 44 40 30 46 -8"), stroke=self.accent, width=5)
        self.draw_motif(0, 108, 34, self.accent_light)

    def outfit_sweat(self):
        """Practice sweatshirt: plain, raglan or half zip."""
        self.sleeves(self.inner if self.look.raglan else self.main, 12)
        self.cloths = self.cloths[: 0 if self.look.raglan else 2]
        self.cloth(self.torso("crew"), self.main)
        if self.look.raglan:
            self.clip(self.torso("crew"))
            for side in BOTH:
                self.piece(
                    f"M 38 -40 L {self.shoulders:g} -40 L {self.shoulders:g} 98 L {self.shoulders - 30:g} 98 "
                    "C 84 70 58 20 38 -24 Z",
                    self.inner,
                    side,
                )
            self.end()
        self.neck_band(self.main_light, 13)
        if self.look.zip:
            self.path(self.fitted("M 0 6 L 0 76"), stroke="#E8EAF8", width=3.6)
            self.ellipse(*self.on_body(0, 78), 4.4, 7, self.accent_light)
            self.emblem(56, 62, 15, self.accent_light)
        else:
            self.draw_motif(0, 96, 36, self.accent_light)

    @bare("arms", when=lambda look: look.short)
    def outfit_overall(self):
        """Dungarees over a striped or plain shirt."""
        if self.look.short:
            self.short_sleeves(self.inner, 96)
        else:
            self.sleeves(self.inner, 8)
        self.cloth(self.torso("crew"), self.inner)
        self.neck_band(lighter(self.inner, 0.3), 8)
        self.apply_print()
        for side in BOTH:
            self.path(self.fitted("M 60 -4 C 64 24 60 44 52 62", side), stroke=self.main, width=16)
        shape = self.piece(
            f"M -58 58 L 58 58 L 62 104 C 70 118 90 126 {self.shoulders - 40:g} 128 "
            f"L {self.shoulders - 40:g} 206 L -{self.shoulders - 40:g} 206 "
            f"L -{self.shoulders - 40:g} 128 C -90 126 -70 118 -62 104 Z",
            self.main,
        )
        self.path(shape, stroke=self.accent_light, width=1.8, opacity=0.8, more='stroke-dasharray="6 5"')
        for side in BOTH:
            self.ellipse(*self.on_body(side * 51, 66), 7, fill=self.accent)
            self.ellipse(*self.on_body(side * 51, 66), 3, fill="#fff")
        self.piece("M -28 82 L 28 82 L 26 116 L 0 124 L -26 116 Z", self.main_light)
        self.emblem(0, 101, 12, self.accent)

    def outfit_cape(self):
        """Folded paper: facets from the neck outwards."""
        self.sleeves(self.inner, 4)
        self.path(self.torso("high", 6), self.fabric(self.inner))
        self.roll_neck(self.inner)
        for side in BOTH:
            edge = [
                (22, -30),
                (64, -20),
                (self.shoulders - 8, -6),
                (self.shoulders + 34, 60),
                (self.shoulders + 40, 150),
                (self.shoulders + 6, 206),
                (74, 206),
                (44, 150),
                (30, 84),
                (14, 30),
            ]
            middles = [(62, 30), (104, 66), (96, 140)]
            facets = [
                (edge[0], edge[1], middles[0]),
                (edge[1], edge[2], middles[0]),
                (edge[2], middles[1], middles[0]),
                (edge[2], edge[3], middles[1]),
                (edge[3], edge[4], middles[1]),
                (edge[4], middles[2], middles[1]),
                (edge[4], edge[5], middles[2]),
                (edge[5], edge[6], middles[2]),
                (edge[6], edge[7], middles[2]),
                (edge[7], middles[1], middles[2]),
                (edge[7], edge[8], middles[1]),
                (edge[8], middles[0], middles[1]),
                (edge[8], edge[9], middles[0]),
                (edge[9], edge[0], middles[0]),
            ]
            shape = self.fitted("M" + "L".join(exact(point) for point in edge) + "Z", side)
            self.path(shape, self.fabric(self.main))
            for i, point in enumerate(facets):
                self.path(
                    self.fitted(f"M{exact(point[0])}L{exact(point[1])}L{exact(point[2])}Z", side),
                    ("#FFFFFF", INK, self.accent)[(i + (side > 0)) % 3],
                    (0.34, 0.13, 0.26)[(i + (side > 0)) % 3],
                )
            self.path(
                self.fitted("M" + "L".join(exact(point) for point in edge[:6]), side),
                stroke=self.accent_light,
                width=2,
                opacity=0.8,
            )
            self.path(self.fitted("M 20 -44 L 50 -52 L 66 -20 L 34 8 Z", side), lighter(self.main, 0.3))
            self.path(self.fitted("M 20 -44 L 50 -52 L 34 8 Z", side), INK, 0.12)
        self.path(moved("M0 -16L15 0L0 18L-15 0Z", lambda x, y: (self.on_body(x, y + 14))), self.accent)
        self.path(moved("M0 -16L15 0L0 2Z", lambda x, y: (self.on_body(x, y + 14))), "#fff", 0.5)

    def outfit_postal(self):
        """Short uniform jacket, neckerchief, strap of the bag."""
        self.sleeves(self.main, 6)
        self.path(self.torso("crew", 9), self.fabric(self.inner))
        self.fronts(self.main, 22, 4)
        for side in BOTH:
            shape = self.piece(
                "M 32 -36 C 46 -28 56 -18 62 -4 L 74 26 L 44 34 L 22 56 C 18 30 20 -6 32 -36 Z", self.main_light, side
            )
            self.path(shape, stroke=self.accent, width=2.2, opacity=0.9)
            shape = self.piece("M 50 84 L 98 78 L 96 100 L 52 106 Z", self.main_light, side)
            self.path(shape, stroke=self.main_dark, width=1.3, opacity=0.6)
            self.ellipse(*self.on_body(side * 74, 96), 3.6, fill=self.accent_light)
            self.path(
                self.fitted(f"M {self.shoulders - 36:g} 148 L {self.shoulders + 16:g} 154", side),
                stroke=self.accent,
                width=5,
            )
        self.piece("M -26 2 L 0 22 L 26 2 L 30 14 L 8 34 L 18 74 L 0 66 L -18 74 L -8 34 L -30 14 Z", self.accent)
        self.ellipse(*self.on_body(0, 26), 8, 9, darker(self.accent, 0.25))
        for y in (96, 132, 168):
            self.ellipse(*self.on_body(6, y), 4.6, fill=self.accent_light)
        self.path(
            self.fitted(f"M {self.shoulders - 56:g} -2 C 40 60 -30 130 -{self.shoulders - 40:g} 196"),
            stroke="#5A2A24",
            width=17,
        )
        self.path(
            self.fitted(f"M {self.shoulders - 56:g} -2 C 40 60 -30 130 -{self.shoulders - 40:g} 196"),
            stroke="#D88A52",
            width=13,
        )
        self.path(
            self.fitted(f"M {self.shoulders - 56:g} -2 C 40 60 -30 130 -{self.shoulders - 40:g} 196"),
            stroke="#FFE3B8",
            width=1.4,
            opacity=0.8,
            more='stroke-dasharray="6 6"',
        )

    def outfit_carto(self):
        """Shirt with routes on the sleeves, waistcoat full of pens."""
        self.sleeves(self.inner, 8)
        self.path(self.torso("v", 4), self.fabric(self.inner))
        self.cloths = [self.arm(-1, 8), self.arm(1, 8)]
        self.apply_print("route")
        self.fronts(self.main, 34, 8)
        for side in BOTH:
            self.piece("M 5 36 C 16 14 28 -12 33 -40 C 48 -30 56 -18 62 -4 L 32 50 Z", lighter(self.inner, 0.3), side)
            self.path(self.fitted("M 38 24 C 34 70 20 110 8 140 L 6 206", side), stroke=self.accent, width=2.4)
            pocket = self.piece("M 56 94 L 96 88 L 94 128 L 58 134 Z", self.main_light, side)
            self.path(pocket, stroke=self.main_dark, width=1.4, opacity=0.6)
        for i, colour in enumerate((self.accent, "#FFFFFF", "#FF7A4A")):
            self.path(self.fitted(f"M {64 + i * 10:g} 108 L {62 + i * 11:g} 72"), stroke=colour, width=5.5)
        for y in (146, 176):
            self.ellipse(*self.on_body(0, y), 4, fill=self.accent_light)

    def outfit_robe(self):
        """Long open robe with wide bands over a dark under-robe."""
        self.sleeves(self.main, 16)
        self.path(self.torso("v", 9), self.fabric(self.inner))
        self.path(self.fitted("M -40 -30 C -24 20 -8 44 0 58 C 8 44 24 20 40 -30"), stroke=self.accent_light, width=4)
        self.fronts(self.main, 26, 34)
        self.apply_print()
        for side in BOTH:
            shape = self.piece(
                "M 30 -42 C 46 -36 54 -24 56 -10 C 58 40 56 120 54 206 L 26 206 C 28 120 30 60 26 20 "
                "C 24 0 26 -20 30 -42 Z",
                self.accent,
                side,
            )
            self.path(shape, stroke=darker(self.accent, 0.4), width=1.4, opacity=0.6)
            self.path(
                self.fitted("M 43 -22 C 46 40 43 120 41 206", side),
                stroke=self.main,
                width=7,
                opacity=0.85,
                more='stroke-dasharray="0 17"',
            )
        self.clip(self.torso("crew"))
        self.path(
            self.fitted(f"M -{self.shoulders:g} 170 C -40 184 40 184 {self.shoulders:g} 170"),
            stroke=darker(self.main, 0.5),
            width=24,
        )
        self.path(
            self.fitted(f"M -{self.shoulders:g} 158 C -40 172 40 172 {self.shoulders:g} 158"),
            stroke=self.accent,
            width=3,
        )
        self.end()
        self.cloths = []

    def outfit_mantle(self):
        """Short shoulder cape with tassels over a fitted robe."""
        self.sleeves(self.main, 4)
        self.cloth(self.torso("high"), self.main)
        self.apply_print()
        self.piece(
            f"M -38 -30 C -70 -12 -{self.shoulders - 20:g} 0 -{self.shoulders + 6:g} 34 "
            f"C -{self.shoulders + 12:g} 60 -{self.shoulders + 10:g} 70 -{self.shoulders + 4:g} 78 C -60 112 "
            f"60 112 {self.shoulders + 4:g} 78 "
            f"C {self.shoulders + 10:g} 70 {self.shoulders + 12:g} 60 {self.shoulders + 6:g} 34 C "
            f"{self.shoulders - 20:g} 0 70 -12 38 -30 "
            "C 20 -12 -20 -12 -38 -30 Z",
            self.inner,
        )
        self.path(
            self.fitted(f"M -{self.shoulders + 4:g} 78 C -60 112 60 112 {self.shoulders + 4:g} 78"),
            stroke=self.accent,
            width=6,
        )
        self.path(
            self.fitted(f"M -{self.shoulders + 8:g} 60 C -56 92 56 92 {self.shoulders + 8:g} 60"),
            stroke=self.accent_light,
            width=3,
            more='stroke-dasharray="0 12"',
        )
        self.path(
            "".join(
                f"M{xy(self.on_body(x, 104 - x * x * 0.0012))}L{xy(self.on_body(x, 122 - x * x * 0.0012))}"
                for x in range(-132, 136, 12)
            ),
            stroke=self.accent_light,
            width=3.4,
        )
        self.piece("M -38 -40 C -14 -28 14 -28 38 -40 L 42 -14 C 14 0 -14 0 -42 -14 Z", self.accent)
        self.path(star(*self.on_body(0, 4), 14, 6, 4), self.accent_light)
        self.ellipse(*self.on_body(0, 4), 5, fill=self.main)

    @bare("arms", when=lambda look: look.neck in ("halter", "tube"))
    @bare("shoulders", when=lambda look: look.neck in ("off", "halter", "tube"))
    def outfit_silk(self):
        """Dark silk, the hem of the drape still glowing; neck: v, off, halter or high."""
        neck = self.look.neck or "v"
        if neck in ("off",):
            self.sleeves(self.main, 10, 58)
        elif neck not in ("halter", "tube"):
            self.sleeves(self.main, 12)
        self.cloth(self.torso(neck, 0), self.main)
        side = 1 if self.look.side > 0 else -1
        low = neck in ("off", "tube", "halter")
        self.clip(self.torso(neck, 0))
        hem = (
            f"M {self.shoulders - 20:g} 76 C 60 110 10 124 -60 152 "
            f"C -90 160 -{self.shoulders:g} 160 -{self.shoulders + 6:g} 146"
            if low
            else f"M {self.shoulders - 48:g} -8 C 70 30 20 90 -60 112 "
            f"C -90 120 -{self.shoulders:g} 120 -{self.shoulders + 6:g} 104"
        )
        self.path(
            self.fitted(
                hem
                + (
                    f" L -{self.shoulders + 6:g} 104 C -60 110 0 90 {self.shoulders - 20:g} 50 Z"
                    if low
                    else f" L -{self.shoulders + 6:g} 56 C -60 70 0 40 34 -24 Z"
                ),
                side,
            ),
            (
                self.linear(
                    [(0, self.accent, 0), (0.4, self.accent, 0.08), (1, self.accent, 0.6)], 30, 66, -10, 150, True
                )
                if low
                else self.linear(
                    [
                        (0, self.inner),
                        (0.5, mix(self.inner, self.accent, 0.12)),
                        (1, mix(self.inner, self.accent, 0.5)),
                    ],
                    0,
                    0,
                    0,
                    130,
                    True,
                )
            ),
        )
        self.path(self.fitted(hem, side), stroke=self.accent, width=16, opacity=0.16)
        self.piping(hem, self.accent, 2.8, side)
        self.path(self.fitted(hem, side), stroke="#FFE9B0", width=3, more='stroke-dasharray="0 19"')
        for fold in (0, 1):
            self.path(
                self.fitted(
                    f"M {self.shoulders - 46 - fold * 16:g} {118 + fold * 26:g} "
                    f"C 40 {140 + fold * 24:g} -20 {168 + fold * 18:g} -70 {206 + fold * 12:g}",
                    side,
                ),
                stroke=self.main_light,
                width=3,
                opacity=0.35,
            )
        self.end()
        if neck == "off":
            self.shoulder_band(lighter(self.main, 0.07), self.accent)
        if neck == "v":
            self.piping("M -44 -17 C -36 8 -20 38 0 66 C 20 38 36 8 44 -17", self.accent, 1.8)
        if neck == "halter":
            self.piping("M -31 -26 C -20 0 -10 8 0 8 C 10 8 20 0 31 -26", self.accent, 2)
        if neck == "tube":
            self.piping(
                f"M -{self.shoulders - 37:g} 74 C -70 60 -30 56 0 66 C 30 56 70 60 {self.shoulders - 37:g} 74",
                self.accent,
                2,
            )
        if neck == "high":
            self.piece("M -38 -40 C -14 -28 14 -28 38 -40 L 42 -12 C 14 2 -14 2 -42 -12 Z", self.main_light)
            self.piping("M -38 -39 C -14 -27 14 -27 38 -39", self.accent, 1.8)
            self.ellipse(*self.on_body(0, 0), 6, fill=self.accent_light)
        self.cloths = []

    @bare("arms", "shoulders")
    def outfit_gown(self):
        """Strapless or one shoulder, soft folds."""
        self.cloth(self.torso("tube"), self.main)
        side = self.look.side
        if self.look.one_shoulder:
            self.piece("M 20 62 C 42 32 60 4 66 -7 L 98 4 C 97 30 95 54 92 76 L 26 74 Z", self.main, side)
        self.clip(self.torso("tube"))
        for i in range(5):
            self.path(
                self.fitted(
                    f"M -{self.shoulders - 30:g} {78 + i * 26:g} "
                    f"C -30 {92 + i * 30:g} 30 {72 + i * 22:g} {self.shoulders - 30:g} {92 + i * 28:g}"
                ),
                stroke=self.main_light if i % 2 else self.main_dark,
                width=3,
                opacity=0.5,
            )
        self.end()
        self.path(
            self.fitted(f"M -{self.shoulders - 37:g} 74 C -70 60 -30 56 0 66 C 30 56 70 60 {self.shoulders - 37:g} 74"),
            stroke=self.accent_light,
            width=4,
        )
        self.path(
            self.fitted(f"M -{self.shoulders - 37:g} 74 C -70 60 -30 56 0 66 C 30 56 70 60 {self.shoulders - 37:g} 74"),
            stroke="#fff",
            width=5,
            more='stroke-dasharray="0 14"',
        )

    def outfit_tux(self):
        self.sleeves(self.main, 2)
        self.path(self.torso("crew", 9), self.fabric(self.inner))
        self.path(
            self.fitted("M -18 30 L -20 150 M 18 30 L 20 150 M -9 30 L -10 150 M 9 30 L 10 150"),
            stroke=INK,
            width=1.3,
            opacity=0.16,
        )
        self.fronts(self.main, 18, 8)
        for side in BOTH:
            self.piece("M 2 8 L 30 -40 L 43 -20 L 26 24 Z", lighter(self.inner, 0.4), side)
            shape = self.piece(
                "M 36 -28 C 48 -20 54 -10 56 0 C 62 40 56 96 10 150 C 14 96 24 30 36 -28 Z",
                lighter(self.main, 0.28),
                side,
            )
            self.path(shape, stroke=self.main_dark, width=1.4, opacity=0.6)
        self.piece("M 0 14 L 30 0 L 30 30 L 0 18 L -30 30 L -30 0 Z", self.accent)
        self.ellipse(*self.on_body(0, 16), 6.5, 8, lighter(self.accent, 0.2))
        for y in (56, 88):
            self.ellipse(*self.on_body(0, y), 3.2, fill=self.accent)
        self.path(self.fitted("M -72 70 L -50 64 L -48 52 L -60 58 L -66 46 L -72 58 Z"), "#F4F2FF")

    def neckwear_choker(self):
        self.path(
            self.fitted(
                f"M -{(38 if self.look.man else 31):g} -33 "
                f"C -14 -19 14 -19 {(38 if self.look.man else 31):g} -33 "
                f"L {(38 if self.look.man else 31) + 1:g} -23 "
                f"C 14 -9 -14 -9 -{(38 if self.look.man else 31) + 1:g} -23 Z"
            ),
            INK,
        )
        self.path(star(*self.on_body(0, -10), 8, 3.2, 4), self.accent_light)

    def neckwear_chain(self):
        self.path(self.fitted("M -42 -14 C -32 24 -14 42 0 44 C 14 42 32 24 42 -14"), stroke="#E9ECFF", width=2.8)
        self.path(star(*self.on_body(0, 54), 11, 4.4, 4), self.accent_light)

    def neckwear_phones(self):
        self.path(
            self.fitted("M -56 4 C -62 -38 -44 -50 -34 -50 M 56 4 C 62 -38 44 -50 34 -50"), stroke="#EDEFFF", width=9
        )
        for side in (-1, 1):
            x, y = self.on_body(side * 54, 22)
            self.add(
                f'<g transform="translate({x:.1f} {y:.1f}) rotate({side * -16:g})">'
                '<rect x="-16" y="-24" width="32" height="50" rx="15" fill="#EDEFFF"/>'
                f'<rect x="-10" y="-17" width="20" height="36" rx="10" fill="{self.accent}"/></g>'
            )

    def neckwear_bigscarf(self):
        """Thick, knitted, up to the chin."""
        colour = self.look.scarf or self.accent
        shape = self.fitted(
            "M -58 -46 C -30 -30 30 -30 58 -46 C 76 -28 74 8 52 24 C 22 38 -22 38 -52 24 C -74 8 -76 -28 -58 -46 Z"
        )
        tail = self.fitted("M 16 18 L 54 10 L 70 126 L 26 134 Z", 1 if self.turned > 0 else -1)
        line = darker(colour, 0.4)
        self.path(tail, self.fabric(darker(colour, 0.1)))
        self.clip(tail)
        self.path(
            "".join(f"M-90 {y}h200" for y in (40, 58, 104, 118)), stroke=lighter(colour, 0.6), width=7, opacity=0.8
        )
        self.end()
        self.path(
            "".join(
                f"M{xy(self.on_body((1 if self.turned > 0 else -1) * (28 + i * 8), 132 - i))}l{i % 3 - 1} 16"
                for i in range(6)
            ),
            stroke=lighter(colour, 0.25),
            width=4.4,
        )
        self.path(shape, self.fabric(colour))
        self.clip(shape)
        self.path(
            self.fitted("M -70 -24 C -30 -2 30 -2 70 -24 M -72 -2 C -30 22 30 22 72 -2"),
            stroke=line,
            width=2.6,
            opacity=0.5,
        )
        self.path(
            "".join(
                self.fitted(f"M {x} {0:g} l0 0") if 0 else f"M{x} {int(-36 + abs(x) * -0.16 + j * 21)}l6 22"
                for j in range(3)
                for x in range(-70, 74, 11)
            ),
            stroke=line,
            width=1.8,
            opacity=0.26,
        )
        self.end()
        self.rim_light(shape, 5, 0.8, 0.2)

    def neckwear_bow(self):
        self.piece("M 0 -2 L 30 -18 L 32 14 L 0 4 L -32 14 L -30 -18 Z", self.accent)
        self.ellipse(*self.on_body(0, 1), 7, 8, darker(self.accent, 0.25))

    def neckwear_kerchief(self):
        self.piece("M -46 -24 C -20 -8 20 -8 46 -24 L 40 4 L 4 48 L -40 4 Z", self.accent)
        self.path(self.fitted("M -46 -22 C -20 -5 20 -5 46 -22"), stroke=darker(self.accent, 0.4), width=2, opacity=0.5)
        self.path(
            self.fitted("M -30 0 L 4 40 L 32 0"), stroke=self.accent_light, width=2.4, more='stroke-dasharray="0 7"'
        )

    def neckwear_pearls(self):
        self.path(
            self.fitted("M -38 -22 C -24 2 24 2 38 -22"),
            stroke=lighter(self.accent, 0.8),
            width=8,
            more='stroke-dasharray="0 9"',
        )

    def neckwear_scarf(self):
        self.piece(
            "M -52 -34 C -20 -18 20 -18 52 -34 C 64 -18 62 4 44 16 C 20 28 -20 28 -44 16 C -62 4 -64 -18 -52 -34 Z",
            self.accent,
        )
        self.piece("M 18 14 L 46 8 L 58 110 L 26 116 Z", self.accent)
        self.path(self.fitted("M -50 -16 C -20 2 20 2 50 -16"), stroke=INK, width=2, opacity=0.3)
