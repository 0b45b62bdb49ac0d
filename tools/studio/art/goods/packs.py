"""Card packs: closed, torn open, and thirty in a box."""
from goods.outlines import box, polygon
from goods.sheet import GoodsSheet
from goods.tones import INK, TONE, WHITE
from pen import exact, mix, star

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
JAG = [(-100 + i * 20, -84 + (9 if i % 2 else -7) + (3 if i % 3 else -4)) for i in range(11)]
# ten packs side by side: where, how large and how turned
TEN = [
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


class Packs(GoodsSheet):
    def dark_skin(self, tone):
        """The ground of a pack's sign."""
        light, main, deep, dark = TONE[tone]
        return self.radial(
            [(0, mix(deep, dark, 0.55)), (1, dark)] if tone != "white" else [(0, "#4A3F96"), (1, "#1C1644")],
            0.4,
            0.3,
            0.8,
        )

    def pack(self, kind, shadow=1):
        """Card pack, 200 x 290."""
        tone, edge, sign = PACK[kind]
        l, m, d, k = TONE[tone]
        el, em, ed, ek = TONE[edge]
        n = 14
        w = 196 / n
        side = (
            lambda e: f"L{e * 98:g} {-e * 113:g}C{e * 92:g} {-e * 102:g} {e * 93:g} {-e * 88:g} {e * 95:g} {-e * 66:g}"
            f"C{e * 99:g} {-e * 22:g} {e * 99:g} {e * 22:g} {e * 95:g} {e * 66:g}"
            f"C{e * 93:g} {e * 88:g} {e * 92:g} {e * 102:g} {e * 98:g} {e * 113:g}L{e * 98:g} {e * 138:g}"
        )
        zig = lambda e: "".join(
            f"L{-e * 98 + e * (i + 0.5) * w:g} {-e * 145:g}L{-e * 98 + e * (i + 1) * w:g} {-e * 138:g}"
            for i in range(n)
        )
        out = "M-98 -138" + zig(1) + side(1) + zig(-1) + side(-1) + "Z"
        if shadow:
            self.shadow(out, 10, 12, 0.5)
        self.path(
            out, self.linear([(0, l), (0.2, m), (0.5, mix(m, d, 0.5)), (0.75, d), (1, mix(d, k, 0.35))], 0.1, 0, 0.9, 1)
        )
        with self.cut(out):
            for x, q, a in ((-150, 34, 0.16), (-84, 12, 0.2), (20, 58, 0.13), (104, 16, 0.18), (150, 40, 0.1)):
                self.path(f"M{x + 70:g} -150L{x + 70 + q:g} -150L{x + q - 4:g} 150L{x - 4:g} 150Z", WHITE, a)
            self.kestrel(0, 42, 3.1, "none", line=WHITE, width=2.5, opacity=0.16)
            if tone == "white":
                for x, q in ((-118, 15), (-92, 5), (58, 46), (114, 6)):
                    self.path(
                        f"M{x + 70:g} -150L{x + 70 + q:g} -150L{x + q - 4:g} 150L{x - 4:g} 150Z", self.metal("gold")
                    )
            if kind in ("special", "limited"):
                for i in range(26):
                    x, y = self.random.uniform(-92, 92), self.random.uniform(-110, 110)
                    self.path(
                        star(x, y, self.random.choice((4, 6, 9)), 1.4 if i % 2 else 2.6, 4 if i % 2 else 5),
                        self.random.choice((el, em)),
                        0.95,
                    )
        # disc with the sign
        self.ellipse(0, -14, 66, fill=self.metal(edge))
        self.ellipse(0, -14, 59, fill=self.dark_skin(tone))
        self.ellipse(0, -14, 54, fill="none", opacity=0.5, more=f'stroke="{em}" stroke-width="1.6"')
        g = self.downwards(WHITE, el, em)
        if sign in ("mark", "ring", "rings"):
            self.kestrel(0, -14, 1.02 if sign == "mark" else 0.86, g)
        if sign in ("ring", "rings"):
            self.ellipse(0, -14, 48, fill="none", more=f'stroke="{em}" stroke-width="4.500"')
            if sign == "rings":
                self.ellipse(0, -14, 40, fill="none", more=f'stroke="{el}" stroke-width="3.600"')
        if sign in ("people", "clock"):
            self.icon(sign, 0, -14, 78, el)
        if sign == "1":
            self.letter("1", 0, -14, 66, g, 0.25)
        self.path("M-44 -52C-26 -72 14 -76 34 -62", stroke=WHITE, width=4, opacity=0.55)
        # slanted plate with three sparks
        self.path("M-38 72L50 72L38 96L-50 96Z", self.metal(edge))
        self.path("M-35 75L46 75", stroke=WHITE, width=2, opacity=0.7)
        for x in (-22, 0, 22):
            self.path(star(x, 84, 8, 2.2, 4), ek)
        with self.cut(out):  # sealed ends, folds, shine
            for e in (-1, 1):
                y = e * 130
                self.path(
                    box(-100, y - 17, 200, 34),
                    self.linear([(0, el), (0.5, em), (1, ed)] if edge != "white" else [(0, l), (1, m)]),
                )
                self.path(
                    f"M-98 {y:g}H98",
                    stroke=WHITE,
                    width=34,
                    opacity=0.34,
                    more='stroke-dasharray="3 4" style="stroke-linecap:butt"',
                )
                self.path(f"M-100 {e * 113:g}H100", stroke=k, width=2, opacity=0.45)
                self.path(f"M-100 {e * 111:g}H100", stroke=WHITE, width=1.5, opacity=0.5)
                for x, q, h, a in ((-78, 7, 34, 0.3), (-48, 4, 16, 0.2), (26, 5, 20, 0.2), (74, 6, 38, 0.3)):
                    self.path(polygon((x - q, e * 111), (x, e * 111), (x - q * 0.4, e * (111 - h))), WHITE, a)
                    self.path(polygon((x, e * 111), (x + q, e * 111), (x - q * 0.4, e * (111 - h))), d, a)
            if edge == "gold":
                self.path(
                    "M-93 -112C-90 -60 -97 -20 -97 0C-97 20 -90 60 -93 112M93 -112C90 -60 97 -20 97 0"
                    "C97 20 90 60 93 112",
                    stroke=em,
                    width=6,
                )
                self.path("M-91 -112C-88 -60 -94 -20 -94 0C-94 20 -88 60 -91 112", stroke=WHITE, width=1.6, opacity=0.8)
            self.path(
                box(-100, -146, 200, 292),
                self.linear(
                    [(0, WHITE, 0.34), (0.09, WHITE, 0.05), (0.3, WHITE, 0), (0.8, k, 0), (1, k, 0.5)], 0, 0, 1, 0.06
                ),
            )
            self.path(
                "M-16 -150L30 -150L-70 150L-116 150Z",
                self.linear([(0, WHITE, 0.42), (0.6, WHITE, 0.12), (1, WHITE, 0.3)]),
            )

    def packs(self, kind, places, shadow=1):
        for x, y, size, turn in places:
            with self.at(x, y, size, turn):
                self.pack(kind, shadow)

    def torn(self, kind, inside=None, strip=True):
        """An open pack: light and inside() come out at the top."""
        t = TONE[PACK[kind][0]]
        outline = "M" + "L".join(f"{exact(point)}" for point in JAG) + "L112 160L-112 160Z"
        self.shadow("M-94 -70H94V140H-94Z", 10, 12, 0.5)
        self.path("M-94 -78L-90 -106Q0 -92 90 -106L94 -78Z", mix(t[3], INK, 0.4))
        self.halo(0, -96, 118, "#FFE7A6", 0.95, 74, 1)
        if inside:
            inside()
        with self.cut(outline):
            self.pack(kind, 0)
        self.path("M" + "L".join(f"{exact(point)}" for point in JAG[:]), stroke="#FFF8E0", width=4)
        self.halo(0, -80, 104, "#FFF3C8", 0.55, 26)
        if strip:
            with self.at(96, -150, 0.8, 38):
                with self.cut(
                    "M-100 -146H100V-112"
                    + "".join(f"L{x:g} {-112 + (i % 2) * 10:g}" for i, x in enumerate(range(80, -101, -20)))
                    + "Z"
                ):
                    self.pack(kind, 0)

    def carton(self, kind):
        """Thirty packs, as a shop gets them: three rows of ten in an open box."""
        light, main, deep, dark = TONE[PACK[kind][0]]
        edge = PACK[kind][1]
        lid = "M62 70Q62 34 98 34H302Q338 34 338 70V230H62Z"
        front = "M34 214H366L348 344Q347 352 338 352H62Q53 352 52 344Z"
        self.shadow_below(200, 352, 196, 20, 0.7)
        self.shadow(front, 8, 14, 0.45)
        self.path(lid, self.downwards(mix(main, deep, 0.5), dark), stroke=self.metal(edge), width=7)
        self.kestrel(200, 74, 0.62, TONE[edge][0])
        self.path(box(66, 150, 268, 80), mix(dark, INK, 0.5))
        for y, size, x in ((150, 0.32, 110), (180, 0.34, 115), (212, 0.36, 120)):
            self.packs(
                kind,
                sorted(
                    ((200 + (i / 4.5 - 1) * x, y, size, (i - 4.5) * 0.7) for i in range(10)),
                    key=lambda p: -abs(p[0] - 201),
                ),
                0,
            )
        self.path(
            front, self.linear([(0, mix(main, light, 0.25)), (0.5, main), (1, mix(deep, dark, 0.3))], 0, 0, 0.3, 1)
        )
        with self.cut(front):
            for x, wide, opacity in ((40, 40, 0.16), (112, 12, 0.2), (250, 56, 0.12), (330, 12, 0.18)):
                self.path(f"M{x + 40:g} 214h{wide:g}L{x + wide:g} 352h{-wide:g}Z", WHITE, opacity)
        self.path(front, stroke=self.metal(edge), width=7)
        self.path("M40 219H360", stroke=WHITE, width=2, opacity=0.7)
        self.ellipse(200, 284, 56, fill=self.metal(edge))
        self.ellipse(200, 284, 50, fill=self.dark_skin(PACK[kind][0]))
        self.kestrel(200, 284, 0.86, self.downwards(WHITE, *TONE[edge][:2]))

    def tiny_pack(self, x, y, size, tone, edge, turn=8):
        """A card pack for 40 px."""
        light, main, deep, dark = TONE[tone]
        with self.at(x, y, size, turn):
            self.path(box(-9, -13, 18, 26, 1.5), self.downwards(light, main, deep), stroke=dark, width=1.4)
            self.path("M-9 -10.500H9M-9 10.500H9", stroke=TONE[edge][1], width=4, more='style="stroke-linecap:butt"')
            self.ellipse(0, 0, 6.2, fill=dark)
            self.kestrel(0, 0, 0.125, TONE[edge][0], True)
