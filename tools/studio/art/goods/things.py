"""Cups, presents, instruments, clothes and money."""
import math

from goods.outlines import box, polygon
from goods.sheet import GoodsSheet
from goods.tones import INK, NIGHT, TONE, WHITE
from pen import mix, smooth, star, xy


class Things(GoodsSheet):
    def trophy(self, tier):
        """Cup of a league, 0, 0 = middle of the foot, about 230 high."""
        tone, count = dict(
            bronze=("bronze", 1), silver=("silver", 2), gold=("gold", 3), platinum=("platinum", 4), master=("pink", 5)
        )[tier]
        light, main, deep, dark = TONE[tone]
        metal = self.metal(tone)
        trim = self.metal("gold") if tier == "master" else metal
        self.shadow_below(0, 4, 120, 16, 0.8)
        self.path("M-58 -112C-92 -112 -98 -150 -66 -160M58 -112C92 -112 98 -150 66 -160", stroke=dark, width=15)
        self.path("M-58 -112C-92 -112 -98 -150 -66 -160M58 -112C92 -112 98 -150 66 -160", stroke=metal, width=9)
        self.wings(0, -146, count, "gold" if tier == "master" else tone, 84, 13, 70, 13)
        self.path("M-52 0L-46 -30H46L52 0Z", self.downwards("#4A4488", "#1C1940"), stroke=INK, width=2)
        self.path("M-46 -30H46L44 -38H-44Z", metal)
        self.path("M-27 -22H27L29 -7H-29Z", trim)
        for i in range(min(count, 5)):
            self.path(star((i - (min(count, 5) - 1) / 2) * 10, -14, 5, 2.5), dark)
        self.path("M-10 -84C-8 -58 -12 -48 -30 -38H30C12 -48 8 -58 10 -84Z", metal, stroke=dark, width=2)
        self.path("M-17 -70Q0 -62 17 -70L17 -62Q0 -54 -17 -62Z", trim)
        cup = "M-66 -196C-66 -124 -44 -84 0 -78C44 -84 66 -124 66 -196Z"
        self.path(cup, metal, stroke=dark, width=2.4)
        with self.cut(cup):
            self.path("M-66 -196C-66 -130 -44 -90 -10 -82C-38 -100 -46 -140 -46 -196Z", WHITE, 0.45)
            self.path("M66 -196C66 -130 44 -90 10 -82C34 -100 42 -140 42 -196Z", dark, 0.38)
            self.path("M-80 -122Q0 -96 80 -122V-70H-80Z", dark, 0.18)
            if tier in ("platinum", "master"):
                for i in range(9):
                    x = -72 + i * 18
                    self.path(polygon((x, -80), (x + 9, -112), (x + 18, -80)), WHITE, 0.28)
                    self.path(polygon((x + 9, -112), (x + 18, -80), (x + 27, -112)), dark, 0.2)
        self.ellipse(0, -196, 66, 12, fill=dark)
        self.ellipse(
            0,
            -196,
            66,
            12,
            fill="none",
            more=f'stroke="{trim if tier != "master" else self.prism(1, 0)}" stroke-width="6"',
        )
        self.ellipse(0, -193, 50, 6, fill=main, opacity=0.5)
        self.kestrel(0, -146, 1.12, dark)
        self.kestrel(0, -148, 1.12, self.downwards(WHITE, light, light))
        if tier == "master":
            with self.at(0, -216):
                self.crown(1)

    def crown(self, size=1):
        with self.at(0, 0, size):
            outline = "M-44 -30L-22 -6L0 -44L22 -6L44 -30L36 22H-36Z"
            self.shadow(outline, 4, 6, 0.35)
            self.path(outline, self.metal("gold"), stroke="#8A4A12", width=2.4)
            self.path("M-36 10H36L35 22H-35Z", self.downwards("#FFE7A6", "#E8862A"))
            for x, y, radius, tone in ((-44, -32, 6, "pink"), (0, -47, 7, "cyan"), (44, -32, 6, "pink")):
                self.ellipse(
                    x,
                    y,
                    radius,
                    fill=self.radial([(0, TONE[tone][0]), (0.6, TONE[tone][1]), (1, TONE[tone][2])], 0.35, 0.3, 0.8),
                )
            for x, tone in ((-20, "cyan"), (0, "pink"), (20, "cyan")):
                self.path(polygon((x, 9), (x + 6, 16), (x, 23), (x - 6, 16)), TONE[tone][1], stroke=WHITE, width=1)
            self.path("M-34 -10L-24 2", stroke=WHITE, width=3, opacity=0.8)

    def point_stack(self, x, y, r=58, n=1, h=15):
        """n violet points lying on each other; y = underside."""
        P = lambda i, q=1: (
            x + r * q * math.cos(i * math.pi / 3 + 0.26),
            r * q * 0.44 * math.sin(i * math.pi / 3 + 0.26),
        )
        for j in range(n):
            dx = self.random.uniform(-4, 4)
            yy = y - j * (h + 1.5)
            low = [(P(i)[0] + dx, P(i)[1] + yy) for i in range(4)]
            up = [(a, b - h) for a, b in low]
            for i in range(3):
                self.path(
                    polygon(low[i], low[i + 1], up[i + 1], up[i]),
                    ("#4A22B8", "#7A45EE", "#A67BFF")[i],
                    stroke="#2E0F7A",
                    width=1.2,
                )
            self.path(
                polygon(*((P(i)[0] + dx, P(i)[1] + yy - h) for i in range(6))),
                self.linear([(0, "#E2CBFF"), (0.5, "#A06BFF"), (1, "#6B37E0")], 0, 0, 1, 1),
                stroke="#2E0F7A",
                width=1.2,
            )
            self.path(
                polygon(*((P(i, 0.78)[0] + dx, P(i, 0.78)[1] + yy - h) for i in range(6))),
                stroke="#F0E2FF",
                width=1.6,
                opacity=0.7,
            )
        with self.at(x, y - n * (h + 1.5) + 1, 0.44, 0, 1):
            self.icon("note", 0, 0, r * 1.0, WHITE)

    def lantern(self, size=70, inside=None):
        self.halo(0, 0, size * 2, "#FFB04A", 0.7)
        self.path(f"M0 {-size * 1.75:g}V{-size:g}", stroke="#FFC94A", width=2.4)
        paper = (
            f"M{-size * 0.45:g} {-size:g}H{size * 0.45:g}"
            f"C{size * 1.12:g} {-size * 0.6:g} {size * 1.12:g} {size * 0.6:g} {size * 0.45:g} {size:g}H{-size * 0.45:g}"
            f"C{-size * 1.12:g} {size * 0.6:g} {-size * 1.12:g} {-size * 0.6:g} {-size * 0.45:g} {-size:g}Z"
        )
        self.path(
            paper,
            self.linear(
                [(0, "#F0602E"), (0.25, "#FF9A4A"), (0.5, "#FFE9B0"), (0.75, "#FF9A4A"), (1, "#E8502A")], 0, 0, 1, 0
            ),
            stroke="#8A2A1E",
            width=2,
        )
        for share in (0.25, 0.62):
            self.path(
                f"M{-size * 0.45 * share:g} {-size:g}"
                f"C{-size * 1.12 * share:g} {-size * 0.6:g} {-size * 1.12 * share:g} {size * 0.6:g} {-size * 0.45 * share:g} {size:g}"
                f"M{size * 0.45 * share:g} {-size:g}"
                f"C{size * 1.12 * share:g} {-size * 0.6:g} {size * 1.12 * share:g} {size * 0.6:g} {size * 0.45 * share:g} {size:g}",
                stroke="#B8401E",
                width=2,
                opacity=0.45,
            )
        for y in (-0.5, 0, 0.5):
            self.path(
                f"M{-size * 0.9:g} {y * size:g}Q0 {y * size + size * 0.16:g} {size * 0.9:g} {y * size:g}",
                stroke="#B8401E",
                width=1.6,
                opacity=0.28,
            )
        if inside:
            self.halo(0, 0, size * 0.8, WHITE, 0.95)
            inside()
        for y in (-size * 1.1, size * 0.94):
            self.path(box(-size * 0.5, y, size, size * 0.16, 3), self.downwards("#6A2A34", "#32101E"))
        self.path(f"M0 {size * 1.1:g}V{size * 1.42:g}", stroke="#FFC94A", width=5)
        self.path(
            f"M-6 {size * 1.4:g}V{size * 1.7:g}M0 {size * 1.4:g}V{size * 1.78:g}M6 {size * 1.4:g}V{size * 1.7:g}",
            stroke="#FF7A4A",
            width=3,
        )

    def gift(self, opened=False, tone="pink"):
        """Present, 180 wide; 0, 0 = middle of the underside."""
        light, main, deep, dark = TONE[tone]
        gold = self.metal("gold")
        self.shadow_below(0, 2, 130, 18, 0.7)
        if opened:
            self.halo(0, -120, 150, "#FFE7A6", 0.9)
            self.path("M-86 -112L-50 -132H50L86 -112Z", mix(dark, deep, 0.4))
            self.halo(0, -120, 84, "#FFF3C8", 0.95, 17, 1)
        self.path("M-84 -112H84L78 0H-78Z", self.linear([(0, light), (0.25, main), (1, deep)], 0, 0, 1, 0.8))
        self.path("M34 -112H84L78 0H40Z", dark, 0.22)
        for x, opacity in ((-70, 0.16), (-40, 0.1), (52, 0.12)):
            self.path(polygon((x + 16, -112), (x + 34, -112), (x + 18, 0), (x, 0)), WHITE, opacity)
        self.path("M-17 -112H17V0H-17Z", gold)
        self.path("M-84 -112H84L83 -98H-83Z", dark, 0.35)

        def bow():
            for side in (-1, 1):
                self.path(
                    f"M0 0C{side * 16:g} -46 {side * 62:g} -66 {side * 76:g} -44C{side * 84:g} -22 {side * 44:g} -2 0 0Z",
                    gold,
                    stroke="#9A5A14",
                    width=2,
                )
                self.path(
                    f"M{side * 12:g} -8C{side * 28:g} -28 {side * 50:g} -38 {side * 58:g} -32"
                    f"C{side * 56:g} -20 {side * 34:g} -10 {side * 12:g} -8Z",
                    "#8A4A12",
                    0.5,
                )
                self.path(
                    f"M0 0L{side * 22:g} 36L{side * 26:g} 27L{side * 38:g} 30L{side * 14:g} 2Z",
                    gold,
                    stroke="#9A5A14",
                    width=1.5,
                )
            self.path(box(-13, -14, 26, 24, 7), gold, stroke="#9A5A14", width=2)
            self.path("M-6 -8H4", stroke=WHITE, width=3, opacity=0.8)

        def lid():
            self.path(
                "M-94 -34H94L90 0H-90Z",
                self.linear([(0, light), (0.3, main), (1, deep)], 0, 0, 1, 0.4),
                stroke=dark,
                width=1.5,
            )
            self.path("M-92 -31H92", stroke=WHITE, width=2.4, opacity=0.6)
            self.path("M-19 -34H19L18 0H-18Z", gold)
            with self.at(0, -36):
                bow()

        if opened:
            with self.at(-124, -70, 0.94, -64):
                lid()
        else:
            with self.at(0, -106):
                lid()

    def studio_mic(self, size=1, tone="silver"):
        """Studio microphone in its ring; 0, 0 = middle of the head, arm to the lower right."""
        with self.at(0, 0, size):
            self.path("M30 86L120 240", stroke=INK, width=17)
            self.path("M30 86L120 240", stroke="#5B56A8", width=11)
            self.path("M26 86L116 240", stroke=WHITE, width=2.4, opacity=0.5)
            self.path("M-62 -6C-62 66 62 66 62 -6", stroke=INK, width=14)
            self.path("M-62 -6C-62 66 62 66 62 -6", stroke=self.downwards("#B7B3E0", "#5B56A8"), width=9)
            for side in (-1, 1):
                self.path(
                    f"M{side * 42:g} -30L{side * 62:g} -6M{side * 40:g} 24L{side * 61:g} 2", stroke="#FF8CBF", width=3.4
                )
            body = box(-44, -96, 88, 176, 40)
            self.path(body, self.metal(tone), stroke=INK, width=3)
            with self.cut(body):
                self.path(
                    box(-44, -96, 88, 100), self.linear([(0, "#4A4680"), (0.35, "#9A96D0"), (1, "#1C1940")], 0, 0, 1, 0)
                )
                self.path(
                    "".join(f"M{int(x)} -96V4" for x in range(-42, 46, 7))
                    + "".join(f"M-44 {int(y)}H44" for y in range(-94, 4, 7)),
                    stroke=INK,
                    width=1.8,
                    opacity=0.55,
                )
                self.path("M-34 -96V80H-24V-96Z", WHITE, 0.4)
                self.path("M-50 2H50V14H-50Z", self.metal("gold"))
                self.path("M26 -96V80H46V-96Z", INK, 0.3)
            self.kestrel(0, 46, 0.46, "#2E3658", True)
            self.path("M-30 -70C-24 -84 -12 -90 0 -90", stroke=WHITE, width=4, opacity=0.8)

    def waves(self, x, y, c1, c2, n=5, r=60, step=30, a0=-58, a1=58, sides=(-1, 1)):
        for i in range(n):
            q = r + i * step
            for e in sides:
                p = [
                    (x + e * q * math.cos(math.radians(a)), y + q * math.sin(math.radians(a)))
                    for a in range(a0, a1 + 1, 8)
                ]
                d = f"M{xy(p[0])}" + smooth(p)
                c = mix(c1, c2, i / max(1, n - 1))
                self.path(d, stroke=c, width=20 - i * 1.5, opacity=0.13)
                self.path(d, stroke=c, width=7 - i * 0.8, opacity=round(0.95 - i * 0.13, 2))

    def jacket(self, tone, kind=0):
        """Costume on a hanger, 170 wide; 0, 0 = hook on the rail."""
        light, main, deep, dark = TONE[tone]
        self.path("M0 4C-14 -8 10 -22 12 -6C13 6 0 8 0 20L-58 44M0 20L58 44", stroke="#E8E6FA", width=5)
        sleeve = (
            lambda side: f"M{side * 46:g} 38C{side * 72:g} 46 {side * 80:g} 64 {side * 86:g} 92L{side * 92:g} 168L{side * 62:g} 172"
            f"L{side * 52:g} 84Z"
        )
        for side in (-1, 1):
            self.path(sleeve(side), self.linear([(0, main), (1, deep)]), stroke=dark, width=2)
            self.path(f"M{side * 62:g} 152L{side * 90:g} 148", stroke=TONE["gold"][1], width=7)
        body = "M-22 26Q0 40 22 26L54 40L58 186Q0 200 -58 186L-54 40Z"
        self.path(body, self.linear([(0, light), (0.3, main), (1, deep)], 0, 0, 1, 0.7), stroke=dark, width=2)
        with self.cut(body):
            self.path("M0 30L58 30V200H0Z", dark, 0.16)
            self.path("M-24 24L0 104L24 24Z", WHITE, 0.95 if kind else 0.2)
            self.path(
                "M-24 22L-40 58L-22 66L0 108L0 96ZM24 22L40 58L22 66L0 108L0 96Z",
                dark if kind else TONE["gold"][1],
                0.9,
            )
            if kind:
                self.path("M0 106V196", stroke=dark, width=3)
                for y in (122, 146, 170):
                    self.ellipse(11, y, 4.5, fill=TONE["gold"][1])
            else:
                for y in (92, 116, 140, 164):
                    self.path(f"M-34 {y:g}H34", stroke=TONE["gold"][1], width=5)
                    self.ellipse(-34, y, 5, fill=TONE["gold"][0])
                    self.ellipse(34, y, 5, fill=TONE["gold"][0])
            for i in range(9):
                self.path(star(self.random.uniform(-48, 48), self.random.uniform(60, 184), 5, 1.3, 4), WHITE, 0.7)
        for side in (-1, 1):
            self.path(
                f"M{side * 44:g} 36L{side * 74:g} 46L{side * 72:g} 58L{side * 44:g} 46Z",
                self.metal("gold"),
                stroke=dark,
                width=1.5,
            )

    def plus(self, x, y, radius=13, tone="green"):
        self.ellipse(x, y, radius + 3, fill=NIGHT)
        self.ellipse(x, y, radius, fill=self.downwards(*TONE[tone][:3]))
        self.path(
            f"M{x - radius * 0.5:g} {y:g}H{x + radius * 0.5:g}M{x:g} {y - radius * 0.5:g}V{y + radius * 0.5:g}",
            stroke="#07301F" if tone == "green" else "#3A2400",
            width=radius * 0.3,
        )

    def swap(self, x, y, radius, first="#9BEBFF", second="#FF8CBF"):
        """Two arrows that chase each other."""
        self.ellipse(x, y, radius * 1.5, fill=INK, opacity=0.78)
        self.ellipse(x, y, radius * 1.5, fill="none", more=f'stroke="{"#BFAEFF"}" stroke-width="3"')
        for turn, colour in ((0, first), (180, second)):
            self.path(
                f"M{-radius * 0.8:g} {radius * 0.12:g}C{-radius * 0.8:g} {-radius * 0.9:g} {radius * 0.5:g} {-radius * 1.0:g} {radius * 0.72:g} {-radius * 0.3:g}",
                stroke=colour,
                width=radius * 0.26,
                more=f'transform="translate({x:g} {y:g}) rotate({int(turn)})"',
            )
            self.path(
                polygon((radius * 0.32, -radius * 0.36), (radius * 1.1, -radius * 0.44), (radius * 0.82, radius * 0.3)),
                colour,
                stroke=colour,
                width=radius * 0.08,
                more=f'transform="translate({x:g} {y:g}) rotate({int(turn)})"',
            )

    def rope(self, left, right, y, size=1, sag=66):
        for x in (left, right):
            self.shadow_below(x, y + 2 * size, 44 * size, 9 * size, 0.6)
            self.path(f"M{x:g} {y:g}V{y - 168 * size:g}", stroke="#6A3210", width=18 * size)
            self.path(
                f"M{x:g} {y:g}V{y - 168 * size:g}",
                stroke=self.linear(
                    [(0, "#FFF3C8"), (0.4, "#FFC94A"), (1, "#B8601A")], x - 7 * size, 0, x + 7 * size, 0, True
                ),
                width=13 * size,
            )
            self.ellipse(
                x, y - 4 * size, 33 * size, 10 * size, fill=self.metal("gold"), more='stroke="#6A3210" stroke-width="2"'
            )
            self.ellipse(
                x,
                y - 180 * size,
                16 * size,
                fill=self.radial([(0, "#FFF8DC"), (0.5, "#FFC94A"), (1, "#B8601A")], 0.35, 0.3, 0.8),
                more='stroke="#6A3210" stroke-width="2"',
            )
        cord = f"M{left:g} {y - 146 * size:g}Q{(left + right) / 2:g} {y - 146 * size + sag * 2 * size:g} {right:g} {y - 146 * size:g}"
        for colour, width in (("#3A0616", 25), ("#C21F4E", 20), ("#FF6F92", 6)):
            self.path(
                cord,
                stroke=colour,
                width=width * size,
                more=f'transform="translate(0 {-5 * size:g})"' if width == 6 else "",
            )
        for x in (left, right):
            self.ellipse(x, y - 146 * size, 10 * size, 13 * size, fill=self.metal("gold"))

    def pin(self, x, y, tone="pink"):
        light, main, deep, dark = TONE[tone]
        self.ellipse(x + 3, y + 6, 9, fill=INK, opacity=0.4)
        self.ellipse(x, y, 9, fill=self.radial([(0, light), (0.5, main), (1, deep)], 0.35, 0.3, 0.8))

    def heap(self, kind, places):
        for x, y, size, turn in places:
            self.shadow_below(x, y + size * 0.46, size * 0.5, size * 0.1, 0.35)
            self.currency(kind, x, y, size, turn)

    def diamonds(self, places):
        for x, y, size, turn in places:
            self.currency("diamond", x, y, size, turn)
