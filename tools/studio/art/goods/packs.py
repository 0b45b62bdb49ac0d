"""Card packs: closed, torn open, and thirty in a box."""

from goods.outlines import box, polygon, slanted
from goods.sheet import GoodsSheet
from goods.tones import INK, TONE, WHITE
from pen import BOTH, exact, mix, star

PACK = {  # foil, edge, sign on the disc
    "normal": ("violet", "white", "mark"),
    "premium": ("pink", "gold", "mark"),
    "special": ("night", "gold", "mark"),
    "group": ("cyan", "gold", "people"),
    "year": ("white", "gold", "1"),
    "first-year": ("white", "gold", "ring"),
    "second-year": ("white", "gold", "rings"),
    "limited": ("night", "gold", "clock"),
}
TEN = [  # ten packs side by side: where, how large and how turned
    (62, 188, 0.44, -12),
    (338, 188, 0.44, 12),
    (108, 176, 0.47, -8),
    (292, 176, 0.47, 8),
    (154, 166, 0.49, -4),
    (246, 166, 0.49, 4),
    (200, 158, 0.52, 0),
    (112, 232, 0.5, -7),
    (288, 232, 0.5, 7),
    (200, 226, 0.58, 0),
]


def pack_outline():
    """Notched at both ends, a little narrower between them."""
    teeth = 14
    path = "M-98 -138"
    for side in (1, -1):
        for tooth in range(teeth):
            tip, next_notch = (side * (-98 + (tooth + more) * 196 / teeth) for more in (0.5, 1))
            path += f"L{tip:g} {-side * 145}L{next_notch:g} {-side * 138}"
        path += (
            f"L{side * 98} {-side * 113}"
            f"C{side * 92} {-side * 102} {side * 93} {-side * 88} {side * 95} {-side * 66}"
            f"C{side * 99} {-side * 22} {side * 99} {side * 22} {side * 95} {side * 66}"
            f"C{side * 93} {side * 88} {side * 92} {side * 102} {side * 98} {side * 113}L{side * 98} {side * 138}"
        )
    return path + "Z"


OUTLINE = pack_outline()
TEAR = [(-100 + i * 20, -84 + (9 if i % 2 else -7) + (3 if i % 3 else -4)) for i in range(11)]
TORN_OFF = "M-100 -146H100V-112" + "".join(f"L{80 - i * 20} {-112 + i % 2 * 10}" for i in range(10)) + "Z"


class Packs(GoodsSheet):
    def packs(self, kind, places, has_shadow=True):
        """places: x, y, size and turn of each."""
        for x, y, size, turn in places:
            with self.at(x, y, size, turn):
                self.pack(kind, has_shadow)

    # ---- one pack, 200 x 290
    def pack(self, kind, has_shadow=True):
        foil, edge, sign = PACK[kind]
        light, main, deep, dark = TONE[foil]
        if has_shadow:
            self.shadow(OUTLINE, 10, 12, 0.5)
        shine = [(0, light), (0.2, main), (0.5, mix(main, deep, 0.5)), (0.75, deep), (1, mix(deep, dark, 0.35))]
        self.path(OUTLINE, self.linear(shine, 0.1, 0, 0.9, 1))
        with self.cut(OUTLINE):
            self.pack_print(kind)
        self.ellipse(0, -14, 66, fill=self.metal(edge))
        self.ellipse(0, -14, 59, fill=self.sign_ground(foil))
        self.ellipse(0, -14, 54, fill="none", opacity=0.5, more=f'stroke="{TONE[edge][1]}" stroke-width="1.6"')
        self.pack_sign(sign, edge)
        self.path("M-44 -52C-26 -72 14 -76 34 -62", stroke=WHITE, width=4, opacity=0.55)
        self.pack_plate(edge)
        with self.cut(OUTLINE):
            for end in BOTH:
                self.sealed_end(end, foil, edge)
            if edge == "gold":
                self.gold_sides()
            self.pack_shine(dark)

    def pack_print(self, kind):
        """What is printed on the foil, behind the disc."""
        for x, wide, opacity in ((-154, 34, 0.16), (-88, 12, 0.2), (16, 58, 0.13), (100, 16, 0.18), (146, 40, 0.1)):
            self.path(slanted(x, wide, 74, -150, 150), WHITE, opacity)
        self.kestrel(0, 42, 3.1, "none", line=WHITE, width=2.5, opacity=0.16)
        if PACK[kind][0] == "white":
            for x, wide in ((-122, 15), (-96, 5), (54, 46), (110, 6)):
                self.path(slanted(x, wide, 74, -150, 150), self.metal("gold"))
        if kind in ("special", "limited"):
            light, main, _, _ = TONE[PACK[kind][1]]
            for i in range(26):
                x, y = self.anywhere((-92, -110, 92, 110))
                size = self.random.choice((4, 6, 9))
                spark = star(x, y, size, 1.4, 4) if i % 2 else star(x, y, size, 2.6)
                self.path(spark, self.random.choice((light, main)), 0.95)

    def sign_ground(self, foil):
        """What the sign on the disc lies on."""
        _, _, deep, dark = TONE[foil]
        stops = [(0, "#4A3F96"), (1, "#1C1644")] if foil == "white" else [(0, mix(deep, dark, 0.55)), (1, dark)]
        return self.radial(stops, 0.4, 0.3, 0.8)

    def pack_sign(self, sign, edge):
        light, main, _, _ = TONE[edge]
        paint = self.downwards(WHITE, light, main)
        if sign == "mark":
            self.kestrel(0, -14, 1.02, paint)
        elif sign in ("ring", "rings"):
            self.kestrel(0, -14, 0.86, paint)
            self.ellipse(0, -14, 48, fill="none", more=f'stroke="{main}" stroke-width="4.500"')
            if sign == "rings":
                self.ellipse(0, -14, 40, fill="none", more=f'stroke="{light}" stroke-width="3.600"')
        elif sign == "1":
            self.letter("1", 0, -14, 66, paint, 0.25)
        else:
            self.icon(sign, 0, -14, 78, light)

    def pack_plate(self, edge):
        """Below the disc, with three sparks."""
        self.path("M-38 72L50 72L38 96L-50 96Z", self.metal(edge))
        self.path("M-35 75L46 75", stroke=WHITE, width=2, opacity=0.7)
        for x in (-22, 0, 22):
            self.path(star(x, 84, 8, 2.2, 4), TONE[edge][3])

    def sealed_end(self, end, foil, edge):
        """Ribbed, with folds that run from it into the foil; end: -1 above, 1 below."""
        light, main, deep, dark = TONE[foil]
        stops = [(0, light), (1, main)] if edge == "white" else list(zip((0, 0.5, 1), TONE[edge]))
        self.path(box(-100, end * 130 - 17, 200, 34), self.linear(stops))
        ribs = 'stroke-dasharray="3 4" style="stroke-linecap:butt"'
        self.path(f"M-98 {end * 130}H98", stroke=WHITE, width=34, opacity=0.34, more=ribs)
        self.path(f"M-100 {end * 113}H100", stroke=dark, width=2, opacity=0.45)
        self.path(f"M-100 {end * 111}H100", stroke=WHITE, width=1.5, opacity=0.5)
        for x, wide, high, opacity in ((-78, 7, 34, 0.3), (-48, 4, 16, 0.2), (26, 5, 20, 0.2), (74, 6, 38, 0.3)):
            root, tip = end * 111, (x - wide * 0.4, end * (111 - high))
            self.path(polygon((x - wide, root), (x, root), tip), WHITE, opacity)
            self.path(polygon((x, root), (x + wide, root), tip), deep, opacity)

    def gold_sides(self):
        sides = "M-93 -112C-90 -60 -97 -20 -97 0C-97 20 -90 60 -93 112M93 -112C90 -60 97 -20 97 0C97 20 90 60 93 112"
        self.path(sides, stroke=TONE["gold"][1], width=6)
        self.path("M-91 -112C-88 -60 -94 -20 -94 0C-94 20 -88 60 -91 112", stroke=WHITE, width=1.6, opacity=0.8)

    def pack_shine(self, dark):
        """Light from the left, and a reflection across the whole pack."""
        stops = [(0, WHITE, 0.34), (0.09, WHITE, 0.05), (0.3, WHITE, 0), (0.8, dark, 0), (1, dark, 0.5)]
        self.path(box(-100, -146, 200, 292), self.linear(stops, 0, 0, 1, 0.06))
        stops = [(0, WHITE, 0.42), (0.6, WHITE, 0.12), (1, WHITE, 0.3)]
        self.path("M-16 -150L30 -150L-70 150L-116 150Z", self.linear(stops))

    # ---- opened, in a box, and small
    def torn(self, kind, draw_inside):
        """An open pack: light and what is inside come out at the top."""
        tear = "M" + "L".join(exact(point) for point in TEAR)
        self.shadow("M-94 -70H94V140H-94Z", 10, 12, 0.5)
        self.path("M-94 -78L-90 -106Q0 -92 90 -106L94 -78Z", mix(TONE[PACK[kind][0]][3], INK, 0.4))
        self.halo(0, -96, 118, "#FFE7A6", 0.95, 74, True)
        draw_inside()
        with self.cut(tear + "L112 160L-112 160Z"):
            self.pack(kind, False)
        self.path(tear, stroke="#FFF8E0", width=4)
        self.halo(0, -80, 104, "#FFF3C8", 0.55, 26)

    def torn_off(self, kind):
        """The strip that was the upper end of a pack."""
        with self.cut(TORN_OFF):
            self.pack(kind, False)

    def carton(self, kind):
        """Thirty packs, as a shop gets them: three rows of ten in an open box, 400 x 376."""
        foil, edge, _ = PACK[kind]
        light, main, deep, dark = TONE[foil]
        lid = "M62 70Q62 34 98 34H302Q338 34 338 70V230H62Z"
        front = "M34 214H366L348 344Q347 352 338 352H62Q53 352 52 344Z"
        self.shadow_below(200, 352, 196, 20, 0.7)
        self.shadow(front, 8, 14, 0.45)
        self.path(lid, self.downwards(mix(main, deep, 0.5), dark), stroke=self.metal(edge), width=7)
        self.kestrel(200, 74, 0.62, TONE[edge][0])
        self.path(box(66, 150, 268, 80), mix(dark, INK, 0.5))
        for y, size, reach in ((150, 0.32, 110), (180, 0.34, 115), (212, 0.36, 120)):
            row = [(200 + (i / 4.5 - 1) * reach, y, size, (i - 4.5) * 0.7) for i in range(10)]
            self.packs(kind, sorted(row, key=lambda place: -abs(place[0] - 201)), False)  # the middle ones in front
        shine = [(0, mix(main, light, 0.25)), (0.5, main), (1, mix(deep, dark, 0.3))]
        self.path(front, self.linear(shine, 0, 0, 0.3, 1))
        with self.cut(front):
            for x, wide, opacity in ((40, 40, 0.16), (112, 12, 0.2), (250, 56, 0.12), (330, 12, 0.18)):
                self.path(f"M{x + 40} 214h{wide}L{x + wide} 352h{-wide}Z", WHITE, opacity)
        self.path(front, stroke=self.metal(edge), width=7)
        self.path("M40 219H360", stroke=WHITE, width=2, opacity=0.7)
        self.ellipse(200, 284, 56, fill=self.metal(edge))
        self.ellipse(200, 284, 50, fill=self.sign_ground(foil))
        self.kestrel(200, 284, 0.86, self.downwards(WHITE, *TONE[edge][:2]))

    def tiny_pack(self, x, y, size, tone, edge):
        """For signs of 40 pixels."""
        light, main, deep, dark = TONE[tone]
        with self.at(x, y, size, 8):
            self.path(box(-9, -13, 18, 26, 1.5), self.downwards(light, main, deep), stroke=dark, width=1.4)
            self.path("M-9 -10.500H9M-9 10.500H9", stroke=TONE[edge][1], width=4, more='style="stroke-linecap:butt"')
            self.ellipse(0, 0, 6.2, fill=dark)
            self.kestrel(0, 0, 0.125, TONE[edge][0], True)
