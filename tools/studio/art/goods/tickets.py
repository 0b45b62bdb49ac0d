"""Tickets and passes."""

from goods.outlines import box, slanted
from goods.sheet import GoodsSheet
from goods.tones import GRADE, INK, TONE, WHITE
from pen import mix, star

TICKET = (  # torn off at the left, perforated before the stub at the right
    "M-146 -88H63C63 -80.8 68.8 -75 76 -75C83.2 -75 89 -80.8 89 -88H146Q160 -88 160 -74V74Q160 88 146 88H89"
    "C89 80.8 83.2 75 76 75C68.8 75 63 80.8 63 88H-146Q-160 88 -160 74V22C-148 22 -138 12 -138 0C-138 -12 -148 -22 "
    "-160 -22V-74Q-160 -88 -146 -88Z"
)
SMALL_TICKET = (
    "M-31 -25H31Q37 -25 37 -19V-8C28 -8 28 8 37 8V19Q37 25 31 25H-31Q-37 25 -37 19V8C-28 8 -28 -8 -37 -8V-19"
    "Q-37 -25 -31 -25Z"
)


class Tickets(GoodsSheet):
    def ticket(self, tone, draw_sign=None, grade=None):
        """320 x 176: a sign in the left field, the grade or the game's mark on the stub."""
        light, main, deep, dark = TONE[tone]
        self.shadow(TICKET, 14, 12, 0.5)
        with self.at(2, 8):
            self.path(TICKET, dark)
        if grade == "r":
            ground = self.prism(1, 0.7)
        else:
            ground = self.linear([(0, light), (0.3, main), (0.7, mix(main, deep, 0.6)), (1, deep)], 0, 0, 0.8, 1)
        self.path(TICKET, ground)
        with self.cut(TICKET):
            for x, wide, opacity in ((-170, 26, 0.2), (-120, 8, 0.26), (-30, 60, 0.13), (52, 12, 0.2), (120, 34, 0.15)):
                self.path(slanted(x, wide, 46, -90, 90), WHITE, opacity)
            self.path(box(76, -88, 160, 176), dark, 0.24)
            self.path(TICKET, stroke=self.linear([(0, WHITE, 0.95), (0.4, WHITE, 0.3), (1, WHITE, 0.12)]), width=5)
        field = box(-128, -75, 180, 150, 12)
        self.path(field, self.linear([(0, mix(dark, "#14122B", 0.25)), (1, mix(dark, INK, 0.5))]))
        self.path(field, stroke=light, width=2.4, opacity=0.9)
        self.path("M76 -66V70", stroke=WHITE, width=4, opacity=0.9, more='stroke-dasharray="0 11"')
        if draw_sign:
            with self.at(-38, 0):
                draw_sign()
        if grade:
            self.shield(118, 0, grade, 1.62)
        else:
            self.kestrel(118, 0, 0.72, dark, True)

    def ticket_pair(self, grade, draw_sign):
        """Two tickets, the one in front with its sign, 400 x 376."""
        tone = GRADE[grade]
        self.halo(200, 188, 205, "#FFD0E8" if grade == "r" else TONE[tone][0], 0.85, 186)
        with self.at(210, 154, 1.034, 7):
            self.ticket(tone, None, grade)
        with self.at(196, 210, 1.1, -11):
            self.ticket(tone, draw_sign, grade)
        self.glints([(334, 70, 24), (54, 300, 18), (330, 300, 13)])

    def big_letter(self, grade):
        """The grade, as the sign of a ticket."""
        light, main, _, dark = TONE[GRADE[grade]]
        self.halo(0, 0, 86, main, 0.6, 60)
        for x, y, size in ((-70, -34, 13), (68, 30, 15), (-62, 36, 8), (62, -38, 9)):
            self.path(star(x, y, size, size * 0.2, 4), light, 0.9)
        paint = self.prism(1, 0.8) if grade == "r" else self.downwards(WHITE, light, main)
        self.letter(grade.upper(), 0, 0, 92, paint, 0.14, dark, 12)

    # ---- 74 x 50, with one bold icon
    def small_ticket(self, tone, icon, turn=-14):
        light, main, deep, dark = TONE[tone]
        with self.at(0, 0, 1, turn):
            self.shadow(SMALL_TICKET, 3, 3, 0.5)
            self.path(SMALL_TICKET, dark, more='transform="translate(0 3)"')
            ground = self.linear([(0, light), (0.4, main), (1, deep)])
            self.path(SMALL_TICKET, ground, stroke=mix(dark, deep, 0.3), width=1.4)
            self.path("M-31 -22.500H31", stroke=WHITE, width=2, opacity=0.75)
            self.path("M-21 -17V18M21 -17V18", stroke=dark, width=2, opacity=0.5, more='stroke-dasharray="0 5"')
            self.icon(icon, 0, 0, 35, dark, -turn * 0.5)

    # ---- passes
    def stage_pass(self, tone, sign, has_ribbon=True, width=128, height=176, is_plum=False):
        """A card that leans to the right, in its tone, or plum with an edge of it; sign: star or mark."""
        light, main, deep, dark = TONE[tone]
        half, top, foot, lean = width / 2, -height / 2, height / 2, height / 8
        outline = (
            f"M{lean - half:g} {top:g}L{lean + half:g} {top:g}L{half - lean:g} {foot:g}L{-half - lean:g} {foot:g}Z"
        )
        if has_ribbon:
            self.ribbon(lean, top)
        self.shadow(outline, 10, 10, 0.5)
        if is_plum:
            shine = [(0, "#6A2A7E"), (0.5, "#3A1458"), (1, "#1E0A36")]
        else:
            shine = [(0, light), (0.35, main), (0.75, deep), (1, mix(deep, dark, 0.3))]
        ground = self.linear(shine, 0, 0, 0.8, 1)
        self.path(outline, ground, stroke=self.metal(tone), width=11 if is_plum else 7)
        with self.cut(outline):
            for x, wide, opacity in ((-80, 30, 0.2), (-30, 10, 0.24), (30, 46, 0.14)):
                self.path(slanted(x - lean * 2, wide, lean * 4, top, foot), WHITE, opacity)
            self.path(box(-width, height * 0.24, 2 * width, height), dark, 0.55)
            self.path(f"M{-width:g} {height * 0.24:g}H{width:g}", stroke=light, width=2.4)
        self.path(outline, stroke=WHITE, width=2, opacity=0.6)
        self.path(f"M{lean - 13:g} {top + 15:g}H{lean + 13:g}", stroke=INK, width=8, opacity=0.75)
        y, radius = -height * 0.1, width * 0.33
        self.ellipse(2, y, radius, fill=self.radial([(0, mix(deep, dark, 0.4)), (1, dark)]))
        self.ellipse(2, y, radius, fill="none", more=f'stroke="{light}" stroke-width="3.500"')
        paint = self.downwards(WHITE, light, main)
        if sign == "star":
            self.path(star(2, y, radius * 0.76, radius * 0.38), paint)
        else:
            self.kestrel(2, y, radius / 64, paint)
        for i in range(3):
            self.path(star(-lean * 0.74 - 24 + i * 24, height * 0.37, 8, 3.8), light)

    def ribbon(self, x, y):
        """Both ends of the ribbon that a pass hangs on."""
        _, main, deep, _ = TONE["pink"]
        left = f"M{x - 8:g} {y + 14:g}L{x - 44:g} {y - 86:g}L{x - 20:g} {y - 86:g}L{x + 10:g} {y + 10:g}Z"
        self.path(left, self.downwards(deep, main))
        right = f"M{x - 10:g} {y + 10:g}L{x + 22:g} {y - 86:g}L{x + 46:g} {y - 86:g}L{x + 8:g} {y + 14:g}Z"
        self.path(right, self.downwards(main, deep))
