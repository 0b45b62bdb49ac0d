"""Tickets and passes."""
from goods.outlines import box, polygon
from goods.sheet import GoodsSheet
from goods.tones import GRADE, INK, TONE, WHITE
from pen import mix, star


class Tickets(GoodsSheet):
    def ticket(self, tone, sign=None, grade=None, plain=False):
        """Choice ticket, 320 x 176: picture on the left, stub with the grade on the right. sign() draws round 0, 0."""
        light, main, deep, dark = TONE[tone]
        W, H, p, q = 160, 88, 76, 13
        c = q * 0.5523
        outline = (
            f"M{-W + 14:g} {-H:g}H{p - q:g}C{p - q:g} {-H + c:g} {p - c:g} {-H + q:g} {p:g} {-H + q:g}"
            f"C{p + c:g} {-H + q:g} {p + q:g} {-H + c:g} {p + q:g} {-H:g}H{W - 14:g}"
            f"Q{W:g} {-H:g} {W:g} {-H + 14:g}V{H - 14:g}"
        )
        outline += (
            f"Q{W:g} {H:g} {W - 14:g} {H:g}H{p + q:g}C{p + q:g} {H - c:g} {p + c:g} {H - q:g} {p:g} {H - q:g}"
            f"C{p - c:g} {H - q:g} {p - q:g} {H - c:g} {p - q:g} {H:g}H{-W + 14:g}Q{-W:g} {H:g} {-W:g} {H - 14:g}"
            f"V{22:g}C{-W + 12:g} {22:g} {-W + 22:g} {12:g} {-W + 22:g} {0:g}"
            f"C{-W + 22:g} {-12:g} {-W + 12:g} {-22:g} {-W:g} {-22:g}V{-H + 14:g}"
            f"Q{-W:g} {-H:g} {-W + 14:g} {-H:g}Z"
        )
        self.shadow(outline, 14, 12, 0.5)
        with self.at(2, 8):
            self.path(outline, dark)
        self.path(
            outline,
            (
                self.prism(1, 0.7)
                if grade == "r"
                else self.linear([(0, light), (0.3, main), (0.7, mix(main, deep, 0.6)), (1, deep)], 0, 0, 0.8, 1)
            ),
        )
        with self.cut(outline):
            for x, w, opacity in ((-170, 26, 0.2), (-120, 8, 0.26), (-30, 60, 0.13), (52, 12, 0.2), (120, 34, 0.15)):
                self.path(polygon((x + 46, -90), (x + 46 + w, -90), (x + w, 90), (x, 90)), WHITE, opacity)
            self.path(box(p, -H, W, 2 * H), dark, 0.24)
            self.path(outline, stroke=self.linear([(0, WHITE, 0.95), (0.4, WHITE, 0.3), (1, WHITE, 0.12)]), width=5)
        self.path(
            box(-W + 32, -H + 13, W + p - 56, 2 * H - 26, 12),
            self.linear([(0, mix(dark, "#14122B", 0.25)), (1, mix(dark, INK, 0.5))]),
        )
        self.path(box(-W + 32, -H + 13, W + p - 56, 2 * H - 26, 12), stroke=light, width=2.4, opacity=0.9)
        self.path(
            f"M{p:g} {-H + q + 9:g}V{H - q - 5:g}", stroke=WHITE, width=4, opacity=0.9, more='stroke-dasharray="0 11"'
        )
        if sign:
            with self.at((-W + 32 + p - 24) / 2, 0):
                sign()
        if grade:
            self.shield(p + 42, 0, grade, 1.62)
        elif not plain:
            self.kestrel(p + 42, 0, 0.72, dark, True)

    def small_ticket(self, tone, icon, size=1, turn=-14):
        """Small ticket for 80 px: 74 x 50 with one bold sign."""
        light, main, deep, dark = TONE[tone]
        outline = (
            "M-31 -25H31Q37 -25 37 -19V-8C28 -8 28 8 37 8V19Q37 25 31 25H-31Q-37 25 -37 19V8C-28 8 -28 -8 -37 -8"
            "V-19Q-37 -25 -31 -25Z"
        )
        with self.at(0, 0, size, turn):
            self.shadow(outline, 3, 3, 0.5)
            self.path(outline, dark, more='transform="translate(0 3)"')
            self.path(
                outline, self.linear([(0, light), (0.4, main), (1, deep)]), stroke=mix(dark, deep, 0.3), width=1.4
            )
            self.path("M-31 -22.500H31", stroke=WHITE, width=2, opacity=0.75)
            self.path("M-21 -17V18M21 -17V18", stroke=dark, width=2, opacity=0.5, more='stroke-dasharray="0 5"')
            self.icon(icon, 0, 0, 35, dark, -turn * 0.5)

    def stage_pass(self, tone="gold", sign="star", ribbon=True, width=128, height=176, is_plum=0):
        """Slanted pass: a card leaning 14 degrees, on a ribbon; or plum with a gold frame."""
        light, main, deep, dark = TONE[tone]
        lean = height * 0.125
        outline = f"M{-width / 2 + lean:g} {-height / 2:g}L{width / 2 + lean:g} {-height / 2:g}L{width / 2 - lean:g} {height / 2:g}L{-width / 2 - lean:g} {height / 2:g}Z"
        if ribbon:
            self.path(
                f"M{lean - 8:g} {-height / 2 + 14:g}L{lean - 44:g} {-height / 2 - 86:g}L{lean - 20:g} {-height / 2 - 86:g}"
                f"L{lean + 10:g} {-height / 2 + 10:g}Z",
                self.downwards(TONE["pink"][2], TONE["pink"][1]),
            )
            self.path(
                f"M{lean - 10:g} {-height / 2 + 10:g}L{lean + 22:g} {-height / 2 - 86:g}L{lean + 46:g} {-height / 2 - 86:g}"
                f"L{lean + 8:g} {-height / 2 + 14:g}Z",
                self.downwards(TONE["pink"][1], TONE["pink"][2]),
            )
        self.shadow(outline, 10, 10, 0.5)
        self.path(
            outline,
            self.linear(
                (
                    [(0, "#6A2A7E"), (0.5, "#3A1458"), (1, "#1E0A36")]
                    if is_plum
                    else [(0, light), (0.35, main), (0.75, deep), (1, mix(deep, dark, 0.3))]
                ),
                0,
                0,
                0.8,
                1,
            ),
            stroke=self.metal(tone),
            width=11 if is_plum else 7,
        )
        with self.cut(outline):
            for x, wide, opacity in ((-80, 30, 0.2), (-30, 10, 0.24), (30, 46, 0.14)):
                self.path(
                    polygon(
                        (x + lean * 2, -height / 2),
                        (x + lean * 2 + wide, -height / 2),
                        (x + wide - lean * 2, height / 2),
                        (x - lean * 2, height / 2),
                    ),
                    WHITE,
                    opacity,
                )
            self.path(box(-width, height * 0.24, 2 * width, height), dark, 0.55)
            self.path(f"M{-width:g} {height * 0.24:g}H{width:g}", stroke=light, width=2.4)
        self.path(outline, stroke=WHITE, width=2, opacity=0.6)
        self.path(f"M{lean - 13:g} {-height / 2 + 15:g}H{lean + 13:g}", stroke=INK, width=8, opacity=0.75)
        radius = width * 0.33
        self.ellipse(2, -height * 0.1, radius, fill=self.radial([(0, mix(deep, dark, 0.4)), (1, dark)]))
        self.ellipse(2, -height * 0.1, radius, fill="none", more=f'stroke="{light}" stroke-width="3.500"')
        if sign == "star":
            self.path(star(2, -height * 0.1, radius * 0.76, radius * 0.38), self.downwards(WHITE, light, main))
        elif sign == "mark":
            self.kestrel(2, -height * 0.1, radius / 64, self.downwards(WHITE, light, main))
        else:
            self.icon(sign, 2, -height * 0.1, radius * 1.2, light)
        for i in range(3):
            self.path(star(-lean * 0.74 - 24 + i * 24, height * 0.37, 8, 3.8), light)

    def big_letter(self, grade):
        light, main, deep, dark = TONE[GRADE[grade]]
        self.halo(0, 0, 86, main, 0.6, 60)
        for x, y, size in ((-70, -34, 13), (68, 30, 15), (-62, 36, 8), (62, -38, 9)):
            self.path(star(x, y, size, size * 0.2, 4), light, 0.9)
        self.letter(
            grade.upper(),
            0,
            0,
            92,
            self.prism(1, 0.8) if grade == "r" else self.downwards(WHITE, light, main),
            0.14,
            dark,
            12,
        )

    def ticket_pair(self, grade, sign=None, x=200, y=188, size=1.1):
        """Two tickets, the one in front with its picture."""
        tone = GRADE[grade]
        light, main, deep, dark = TONE[tone]
        self.halo(x, y, 205, light if grade != "r" else "#FFD0E8", 0.85, 186)
        with self.at(x + 10, y - 34, size * 0.94, 7):
            self.ticket(tone, None, grade)
        with self.at(x - 4, y + 22, size, -11):
            self.ticket(tone, sign, grade)
        self.glints([(x + 134, y - 118, 24), (x - 146, y + 112, 18), (x + 130, y + 112, 13)])

    def small_tickets(self):
        for x, y, tone, i, turn in (
            (-64, -44, "cyan", "people", -12),
            (64, -44, "green", "up", 10),
            (0, -78, "gold", "cards", -3),
        ):
            with self.at(x, y, 1.5):
                self.small_ticket(tone, i, 1, turn)
