"""Cups, presents, instruments, clothes and money."""
import math

from goods.outlines import box, poly
from goods.sheet import Pic
from goods.tones import INK, NIGHT, TONE, WHITE
from pen import mix, smooth, star, xy


class Things(Pic):
    def trophy(self, tier):
        """Cup of a league, 0, 0 = middle of the foot, about 230 high."""
        tone, n = dict(
            bronze=("bronze", 1), silver=("silver", 2), gold=("gold", 3), platinum=("platinum", 4), master=("pink", 5)
        )[tier]
        l, m, d, k = TONE[tone]
        M = self.metal(tone)
        G = self.metal("gold") if tier == "master" else M
        self.ground(0, 4, 120, 16, 0.8)
        self.path("M-58 -112C-92 -112 -98 -150 -66 -160M58 -112C92 -112 98 -150 66 -160", stroke=k, width=15)
        self.path("M-58 -112C-92 -112 -98 -150 -66 -160M58 -112C92 -112 98 -150 66 -160", stroke=M, width=9)
        self.wing(0, -146, n, "gold" if tier == "master" else tone, 1, 84, 13, 70, 13)
        self.path("M-52 0L-46 -30H46L52 0Z", self.v("#4A4488", "#1C1940"), stroke=INK, width=2)
        self.path("M-46 -30H46L44 -38H-44Z", M)
        self.path("M-27 -22H27L29 -7H-29Z", G)
        for i in range(min(n, 5)):
            self.path(star((i - (min(n, 5) - 1) / 2) * 10, -14, 5, 2.5), k)
        self.path("M-10 -84C-8 -58 -12 -48 -30 -38H30C12 -48 8 -58 10 -84Z", M, stroke=k, width=2)
        self.path("M-17 -70Q0 -62 17 -70L17 -62Q0 -54 -17 -62Z", G)
        cup = "M-66 -196C-66 -124 -44 -84 0 -78C44 -84 66 -124 66 -196Z"
        self.path(cup, M, stroke=k, width=2.4)
        with self.cut(cup):
            self.path("M-66 -196C-66 -130 -44 -90 -10 -82C-38 -100 -46 -140 -46 -196Z", WHITE, 0.45)
            self.path("M66 -196C66 -130 44 -90 10 -82C34 -100 42 -140 42 -196Z", k, 0.38)
            self.path("M-80 -122Q0 -96 80 -122V-70H-80Z", k, 0.18)
            if tier in ("platinum", "master"):
                for i in range(9):
                    x = -72 + i * 18
                    self.path(poly((x, -80), (x + 9, -112), (x + 18, -80)), WHITE, 0.28)
                    self.path(poly((x + 9, -112), (x + 18, -80), (x + 27, -112)), k, 0.2)
        self.ellipse(0, -196, 66, 12, fill=k)
        self.ellipse(
            0,
            -196,
            66,
            12,
            fill="none",
            more=f'stroke="{G if tier != "master" else self.prism(1, 0)}" stroke-width="6"',
        )
        self.ellipse(0, -193, 50, 6, fill=m, opacity=0.5)
        self.bird(0, -146, 1.12, k)
        self.bird(0, -148, 1.12, self.v(WHITE, l, l))
        if tier == "master":
            with self.at(0, -216):
                self.crown(1)

    def crown(self, k=1):
        with self.at(0, 0, k):
            d = "M-44 -30L-22 -6L0 -44L22 -6L44 -30L36 22H-36Z"
            self.spot(d, 4, 6, 0.35)
            self.path(d, self.metal("gold"), stroke="#8A4A12", width=2.4)
            self.path("M-36 10H36L35 22H-35Z", self.v("#FFE7A6", "#E8862A"))
            for x, y, r, c in ((-44, -32, 6, "pink"), (0, -47, 7, "cyan"), (44, -32, 6, "pink")):
                self.ellipse(
                    x, y, r, fill=self.radial([(0, TONE[c][0]), (0.6, TONE[c][1]), (1, TONE[c][2])], 0.35, 0.3, 0.8)
                )
            for x, c in ((-20, "cyan"), (0, "pink"), (20, "cyan")):
                self.path(poly((x, 9), (x + 6, 16), (x, 23), (x - 6, 16)), TONE[c][1], stroke=WHITE, width=1)
            self.path("M-34 -10L-24 2", stroke=WHITE, width=3, opacity=0.8)

    def slab(self, x, y, r=58, n=1, h=15):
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
                    poly(low[i], low[i + 1], up[i + 1], up[i]),
                    ("#4A22B8", "#7A45EE", "#A67BFF")[i],
                    stroke="#2E0F7A",
                    width=1.2,
                )
            self.path(
                poly(*((P(i)[0] + dx, P(i)[1] + yy - h) for i in range(6))),
                self.linear([(0, "#E2CBFF"), (0.5, "#A06BFF"), (1, "#6B37E0")], 0, 0, 1, 1),
                stroke="#2E0F7A",
                width=1.2,
            )
            self.path(
                poly(*((P(i, 0.78)[0] + dx, P(i, 0.78)[1] + yy - h) for i in range(6))),
                stroke="#F0E2FF",
                width=1.6,
                opacity=0.7,
            )
        with self.at(x, y - n * (h + 1.5) + 1, 0.44, 0, 1, 1):
            self.icon("note", 0, 0, r * 1.0, WHITE)

    def lantern(self, r=70, inside=None):
        self.hand_shade(0, 0, r * 2, "#FFB04A", 0.7)
        self.path(f"M0 {-r * 1.75:g}V{-r:g}", stroke="#FFC94A", width=2.4)
        d = (
            f"M{-r * 0.45:g} {-r:g}H{r * 0.45:g}"
            f"C{r * 1.12:g} {-r * 0.6:g} {r * 1.12:g} {r * 0.6:g} {r * 0.45:g} {r:g}H{-r * 0.45:g}"
            f"C{-r * 1.12:g} {r * 0.6:g} {-r * 1.12:g} {-r * 0.6:g} {-r * 0.45:g} {-r:g}Z"
        )
        self.path(
            d,
            self.linear(
                [(0, "#F0602E"), (0.25, "#FF9A4A"), (0.5, "#FFE9B0"), (0.75, "#FF9A4A"), (1, "#E8502A")], 0, 0, 1, 0
            ),
            stroke="#8A2A1E",
            width=2,
        )
        for q in (0.25, 0.62):
            self.path(
                f"M{-r * 0.45 * q:g} {-r:g}"
                f"C{-r * 1.12 * q:g} {-r * 0.6:g} {-r * 1.12 * q:g} {r * 0.6:g} {-r * 0.45 * q:g} {r:g}"
                f"M{r * 0.45 * q:g} {-r:g}"
                f"C{r * 1.12 * q:g} {-r * 0.6:g} {r * 1.12 * q:g} {r * 0.6:g} {r * 0.45 * q:g} {r:g}",
                stroke="#B8401E",
                width=2,
                opacity=0.45,
            )
        for y in (-0.5, 0, 0.5):
            self.path(
                f"M{-r * 0.9:g} {y * r:g}Q0 {y * r + r * 0.16:g} {r * 0.9:g} {y * r:g}",
                stroke="#B8401E",
                width=1.6,
                opacity=0.28,
            )
        if inside:
            self.hand_shade(0, 0, r * 0.8, WHITE, 0.95)
            inside()
        for y in (-r * 1.1, r * 0.94):
            self.path(box(-r * 0.5, y, r, r * 0.16, 3), self.v("#6A2A34", "#32101E"))
        self.path(f"M0 {r * 1.1:g}V{r * 1.42:g}", stroke="#FFC94A", width=5)
        self.path(
            f"M-6 {r * 1.4:g}V{r * 1.7:g}M0 {r * 1.4:g}V{r * 1.78:g}M6 {r * 1.4:g}V{r * 1.7:g}",
            stroke="#FF7A4A",
            width=3,
        )

    def gift(self, opened=False, tone="pink"):
        """Present, 180 wide; 0, 0 = middle of the underside."""
        l, m, d, k = TONE[tone]
        g = self.metal("gold")
        self.ground(0, 2, 130, 18, 0.7)
        if opened:
            self.hand_shade(0, -120, 150, "#FFE7A6", 0.9)
            self.path("M-86 -112L-50 -132H50L86 -112Z", mix(k, d, 0.4))
            self.hand_shade(0, -120, 84, "#FFF3C8", 0.95, 17, 1)
        self.path("M-84 -112H84L78 0H-78Z", self.linear([(0, l), (0.25, m), (1, d)], 0, 0, 1, 0.8))
        self.path("M34 -112H84L78 0H40Z", k, 0.22)
        for x, a in ((-70, 0.16), (-40, 0.1), (52, 0.12)):
            self.path(poly((x + 16, -112), (x + 34, -112), (x + 18, 0), (x, 0)), WHITE, a)
        self.path("M-17 -112H17V0H-17Z", g)
        self.path("M-84 -112H84L83 -98H-83Z", k, 0.35)

        def bow():
            for e in (-1, 1):
                self.path(
                    f"M0 0C{e * 16:g} -46 {e * 62:g} -66 {e * 76:g} -44C{e * 84:g} -22 {e * 44:g} -2 0 0Z",
                    g,
                    stroke="#9A5A14",
                    width=2,
                )
                self.path(
                    f"M{e * 12:g} -8C{e * 28:g} -28 {e * 50:g} -38 {e * 58:g} -32"
                    f"C{e * 56:g} -20 {e * 34:g} -10 {e * 12:g} -8Z",
                    "#8A4A12",
                    0.5,
                )
                self.path(
                    f"M0 0L{e * 22:g} 36L{e * 26:g} 27L{e * 38:g} 30L{e * 14:g} 2Z", g, stroke="#9A5A14", width=1.5
                )
            self.path(box(-13, -14, 26, 24, 7), g, stroke="#9A5A14", width=2)
            self.path("M-6 -8H4", stroke=WHITE, width=3, opacity=0.8)

        def lid():
            self.path(
                "M-94 -34H94L90 0H-90Z", self.linear([(0, l), (0.3, m), (1, d)], 0, 0, 1, 0.4), stroke=k, width=1.5
            )
            self.path("M-92 -31H92", stroke=WHITE, width=2.4, opacity=0.6)
            self.path("M-19 -34H19L18 0H-18Z", g)
            with self.at(0, -36):
                bow()

        if opened:
            with self.at(-124, -70, 0.94, -64):
                lid()
        else:
            with self.at(0, -106):
                lid()

    def studio_mic(self, k=1, tone="silver"):
        """Studio microphone in its ring; 0, 0 = middle of the head, arm to the lower right."""
        with self.at(0, 0, k):
            self.path("M30 86L120 240", stroke=INK, width=17)
            self.path("M30 86L120 240", stroke="#5B56A8", width=11)
            self.path("M26 86L116 240", stroke=WHITE, width=2.4, opacity=0.5)
            self.path("M-62 -6C-62 66 62 66 62 -6", stroke=INK, width=14)
            self.path("M-62 -6C-62 66 62 66 62 -6", stroke=self.v("#B7B3E0", "#5B56A8"), width=9)
            for e in (-1, 1):
                self.path(f"M{e * 42:g} -30L{e * 62:g} -6M{e * 40:g} 24L{e * 61:g} 2", stroke="#FF8CBF", width=3.4)
            b = box(-44, -96, 88, 176, 40)
            self.path(b, self.metal(tone), stroke=INK, width=3)
            with self.cut(b):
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
            self.bird(0, 46, 0.46, "#2E3658", True)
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
        l, m, d, k = TONE[tone]
        self.path("M0 4C-14 -8 10 -22 12 -6C13 6 0 8 0 20L-58 44M0 20L58 44", stroke="#E8E6FA", width=5)
        sl = (
            lambda e: f"M{e * 46:g} 38C{e * 72:g} 46 {e * 80:g} 64 {e * 86:g} 92L{e * 92:g} 168L{e * 62:g} 172"
            f"L{e * 52:g} 84Z"
        )
        for e in (-1, 1):
            self.path(sl(e), self.linear([(0, m), (1, d)]), stroke=k, width=2)
            self.path(f"M{e * 62:g} 152L{e * 90:g} 148", stroke=TONE["gold"][1], width=7)
        b = "M-22 26Q0 40 22 26L54 40L58 186Q0 200 -58 186L-54 40Z"
        self.path(b, self.linear([(0, l), (0.3, m), (1, d)], 0, 0, 1, 0.7), stroke=k, width=2)
        with self.cut(b):
            self.path("M0 30L58 30V200H0Z", k, 0.16)
            self.path("M-24 24L0 104L24 24Z", WHITE, 0.95 if kind else 0.2)
            self.path(
                "M-24 22L-40 58L-22 66L0 108L0 96ZM24 22L40 58L22 66L0 108L0 96Z", k if kind else TONE["gold"][1], 0.9
            )
            if kind:
                self.path("M0 106V196", stroke=k, width=3)
                for y in (122, 146, 170):
                    self.ellipse(11, y, 4.5, fill=TONE["gold"][1])
            else:
                for y in (92, 116, 140, 164):
                    self.path(f"M-34 {y:g}H34", stroke=TONE["gold"][1], width=5)
                    self.ellipse(-34, y, 5, fill=TONE["gold"][0])
                    self.ellipse(34, y, 5, fill=TONE["gold"][0])
            for i in range(9):
                self.path(star(self.random.uniform(-48, 48), self.random.uniform(60, 184), 5, 1.3, 4), WHITE, 0.7)
        for e in (-1, 1):
            self.path(
                f"M{e * 44:g} 36L{e * 74:g} 46L{e * 72:g} 58L{e * 44:g} 46Z", self.metal("gold"), stroke=k, width=1.5
            )

    def plus(self, x, y, r=13, tone="green"):
        self.ellipse(x, y, r + 3, fill=NIGHT)
        self.ellipse(x, y, r, fill=self.v(*TONE[tone][:3]))
        self.path(
            f"M{x - r * 0.5:g} {y:g}H{x + r * 0.5:g}M{x:g} {y - r * 0.5:g}V{y + r * 0.5:g}",
            stroke="#07301F" if tone == "green" else "#3A2400",
            width=r * 0.3,
        )

    def swap(s, x, y, r, c1="#9BEBFF", c2="#FF8CBF"):
        """Two arrows that chase each other."""
        s.ellipse(x, y, r * 1.5, fill=INK, opacity=0.78)
        s.ellipse(x, y, r * 1.5, fill="none", more=f'stroke="{"#BFAEFF"}" stroke-width="3"')
        for a, c in ((0, c1), (180, c2)):
            s.path(
                f"M{-r * 0.8:g} {r * 0.12:g}C{-r * 0.8:g} {-r * 0.9:g} {r * 0.5:g} {-r * 1.0:g} {r * 0.72:g} {-r * 0.3:g}",
                stroke=c,
                width=r * 0.26,
                more=f'transform="translate({x:g} {y:g}) rotate({int(a)})"',
            )
            s.path(
                poly((r * 0.32, -r * 0.36), (r * 1.1, -r * 0.44), (r * 0.82, r * 0.3)),
                c,
                stroke=c,
                width=r * 0.08,
                more=f'transform="translate({x:g} {y:g}) rotate({int(a)})"',
            )

    def rope(s, x0, x1, y, k=1, sag=66):
        for x in (x0, x1):
            s.ground(x, y + 2 * k, 44 * k, 9 * k, 0.6)
            s.path(f"M{x:g} {y:g}V{y - 168 * k:g}", stroke="#6A3210", width=18 * k)
            s.path(
                f"M{x:g} {y:g}V{y - 168 * k:g}",
                stroke=s.linear([(0, "#FFF3C8"), (0.4, "#FFC94A"), (1, "#B8601A")], x - 7 * k, 0, x + 7 * k, 0, True),
                width=13 * k,
            )
            s.ellipse(x, y - 4 * k, 33 * k, 10 * k, fill=s.metal("gold"), more='stroke="#6A3210" stroke-width="2"')
            s.ellipse(
                x,
                y - 180 * k,
                16 * k,
                fill=s.radial([(0, "#FFF8DC"), (0.5, "#FFC94A"), (1, "#B8601A")], 0.35, 0.3, 0.8),
                more='stroke="#6A3210" stroke-width="2"',
            )
        d = f"M{x0:g} {y - 146 * k:g}Q{(x0 + x1) / 2:g} {y - 146 * k + sag * 2 * k:g} {x1:g} {y - 146 * k:g}"
        for c, w in (("#3A0616", 25), ("#C21F4E", 20), ("#FF6F92", 6)):
            s.path(d, stroke=c, width=w * k, more=f'transform="translate(0 {-5 * k:g})"' if w == 6 else "")
        for x in (x0, x1):
            s.ellipse(x, y - 146 * k, 10 * k, 13 * k, fill=s.metal("gold"))

    def pin(s, x, y, c="pink"):
        l, m, d, n = TONE[c]
        s.ellipse(x + 3, y + 6, 9, fill=INK, opacity=0.4)
        s.ellipse(x, y, 9, fill=s.radial([(0, l), (0.5, m), (1, d)], 0.35, 0.3, 0.8))

    def heap(s, kind, pts):
        for x, y, q, a in pts:
            s.ground(x, y + q * 0.46, q * 0.5, q * 0.1, 0.35)
            s.cur(kind, x, y, q, a)

    def diamonds(s, pts):
        for x, y, q, a in pts:
            s.cur("diamond", x, y, q, a)
