"""Tickets and passes."""
from goods.outlines import box, poly
from goods.sheet import Pic
from goods.tones import GRADE, INK, TONE, WHITE
from pen import mix, star


class Tickets(Pic):
    def ticket(self, tone, sign=None, grade=None, plain=False):
        """Choice ticket, 320 x 176: picture on the left, stub with the grade on the right. sign() draws round 0, 0."""
        l, m, d, k = TONE[tone]
        W, H, p, q = 160, 88, 76, 13
        c = q * 0.5523
        out = (
            f"M{-W + 14:g} {-H:g}H{p - q:g}C{p - q:g} {-H + c:g} {p - c:g} {-H + q:g} {p:g} {-H + q:g}"
            f"C{p + c:g} {-H + q:g} {p + q:g} {-H + c:g} {p + q:g} {-H:g}H{W - 14:g}"
            f"Q{W:g} {-H:g} {W:g} {-H + 14:g}V{H - 14:g}"
        )
        out += (
            f"Q{W:g} {H:g} {W - 14:g} {H:g}H{p + q:g}C{p + q:g} {H - c:g} {p + c:g} {H - q:g} {p:g} {H - q:g}"
            f"C{p - c:g} {H - q:g} {p - q:g} {H - c:g} {p - q:g} {H:g}H{-W + 14:g}Q{-W:g} {H:g} {-W:g} {H - 14:g}"
            f"V{22:g}C{-W + 12:g} {22:g} {-W + 22:g} {12:g} {-W + 22:g} {0:g}"
            f"C{-W + 22:g} {-12:g} {-W + 12:g} {-22:g} {-W:g} {-22:g}V{-H + 14:g}"
            f"Q{-W:g} {-H:g} {-W + 14:g} {-H:g}Z"
        )
        self.spot(out, 14, 12, 0.5)
        with self.at(2, 8):
            self.path(out, k)
        self.path(
            out,
            (
                self.prism(1, 0.7)
                if grade == "r"
                else self.linear([(0, l), (0.3, m), (0.7, mix(m, d, 0.6)), (1, d)], 0, 0, 0.8, 1)
            ),
        )
        with self.cut(out):
            for x, w, a in ((-170, 26, 0.2), (-120, 8, 0.26), (-30, 60, 0.13), (52, 12, 0.2), (120, 34, 0.15)):
                self.path(poly((x + 46, -90), (x + 46 + w, -90), (x + w, 90), (x, 90)), WHITE, a)
            self.path(box(p, -H, W, 2 * H), k, 0.24)
            self.path(out, stroke=self.linear([(0, WHITE, 0.95), (0.4, WHITE, 0.3), (1, WHITE, 0.12)]), width=5)
        self.path(
            box(-W + 32, -H + 13, W + p - 56, 2 * H - 26, 12),
            self.linear([(0, mix(k, "#14122B", 0.25)), (1, mix(k, INK, 0.5))]),
        )
        self.path(box(-W + 32, -H + 13, W + p - 56, 2 * H - 26, 12), stroke=l, width=2.4, opacity=0.9)
        self.path(
            f"M{p:g} {-H + q + 9:g}V{H - q - 5:g}", stroke=WHITE, width=4, opacity=0.9, more='stroke-dasharray="0 11"'
        )
        if sign:
            with self.at((-W + 32 + p - 24) / 2, 0):
                sign()
        if grade:
            self.shield(p + 42, 0, grade, 1.62)
        elif not plain:
            self.bird(p + 42, 0, 0.72, k, True)

    def mini(self, tone, icon, k=1, rot=-14):
        """Small ticket for 80 px: 74 x 50 with one bold sign."""
        l, m, d, n = TONE[tone]
        out = (
            "M-31 -25H31Q37 -25 37 -19V-8C28 -8 28 8 37 8V19Q37 25 31 25H-31Q-37 25 -37 19V8C-28 8 -28 -8 -37 -8"
            "V-19Q-37 -25 -31 -25Z"
        )
        with self.at(0, 0, k, rot):
            self.spot(out, 3, 3, 0.5)
            self.path(out, n, more='transform="translate(0 3)"')
            self.path(out, self.linear([(0, l), (0.4, m), (1, d)]), stroke=mix(n, d, 0.3), width=1.4)
            self.path("M-31 -22.500H31", stroke=WHITE, width=2, opacity=0.75)
            self.path("M-21 -17V18M21 -17V18", stroke=n, width=2, opacity=0.5, more='stroke-dasharray="0 5"')
            self.icon(icon, 0, 0, 35, n, -rot * 0.5)

    def pass_(self, tone="gold", sign="star", ribbon=True, w=128, h=176, dark=0):
        """Slanted pass: a card leaning 14 degrees, on a ribbon; dark = plum with a gold frame."""
        l, m, d, k = TONE[tone]
        q = h * 0.125
        d1 = f"M{-w / 2 + q:g} {-h / 2:g}L{w / 2 + q:g} {-h / 2:g}L{w / 2 - q:g} {h / 2:g}L{-w / 2 - q:g} {h / 2:g}Z"
        if ribbon:
            self.path(
                f"M{q - 8:g} {-h / 2 + 14:g}L{q - 44:g} {-h / 2 - 86:g}L{q - 20:g} {-h / 2 - 86:g}"
                f"L{q + 10:g} {-h / 2 + 10:g}Z",
                self.v(TONE["pink"][2], TONE["pink"][1]),
            )
            self.path(
                f"M{q - 10:g} {-h / 2 + 10:g}L{q + 22:g} {-h / 2 - 86:g}L{q + 46:g} {-h / 2 - 86:g}"
                f"L{q + 8:g} {-h / 2 + 14:g}Z",
                self.v(TONE["pink"][1], TONE["pink"][2]),
            )
        self.spot(d1, 10, 10, 0.5)
        self.path(
            d1,
            self.linear(
                (
                    [(0, "#6A2A7E"), (0.5, "#3A1458"), (1, "#1E0A36")]
                    if dark
                    else [(0, l), (0.35, m), (0.75, d), (1, mix(d, k, 0.3))]
                ),
                0,
                0,
                0.8,
                1,
            ),
            stroke=self.metal(tone),
            width=11 if dark else 7,
        )
        with self.cut(d1):
            for x, a, b in ((-80, 30, 0.2), (-30, 10, 0.24), (30, 46, 0.14)):
                self.path(
                    poly((x + q * 2, -h / 2), (x + q * 2 + a, -h / 2), (x + a - q * 2, h / 2), (x - q * 2, h / 2)),
                    WHITE,
                    b,
                )
            self.path(box(-w, h * 0.24, 2 * w, h), k, 0.55)
            self.path(f"M{-w:g} {h * 0.24:g}H{w:g}", stroke=l, width=2.4)
        self.path(d1, stroke=WHITE, width=2, opacity=0.6)
        self.path(f"M{q - 13:g} {-h / 2 + 15:g}H{q + 13:g}", stroke=INK, width=8, opacity=0.75)
        r = w * 0.33
        self.ellipse(2, -h * 0.1, r, fill=self.radial([(0, mix(d, k, 0.4)), (1, k)]))
        self.ellipse(2, -h * 0.1, r, fill="none", more=f'stroke="{l}" stroke-width="3.500"')
        if sign == "star":
            self.path(star(2, -h * 0.1, r * 0.76, r * 0.38), self.v(WHITE, l, m))
        elif sign == "mark":
            self.bird(2, -h * 0.1, r / 64, self.v(WHITE, l, m))
        else:
            self.icon(sign, 2, -h * 0.1, r * 1.2, l)
        for i in range(3):
            self.path(star(-q * 0.74 - 24 + i * 24, h * 0.37, 8, 3.8), l)

    def big_letter(s, g):
        l, m, d, n = TONE[GRADE[g]]
        s.hand_shade(0, 0, 86, m, 0.6, 60)
        for x, y, q in ((-70, -34, 13), (68, 30, 15), (-62, 36, 8), (62, -38, 9)):
            s.path(star(x, y, q, q * 0.2, 4), l, 0.9)
        s.letter(g.upper(), 0, 0, 92, s.prism(1, 0.8) if g == "r" else s.v(WHITE, l, m), 0.14, n, 12)

    def choice(s, grade, sign=None, x=200, y=188, k=1.1):
        """Two tickets, the one in front with its picture."""
        t = GRADE[grade]
        l, m, d, n = TONE[t]
        s.hand_shade(x, y, 205, l if grade != "r" else "#FFD0E8", 0.85, 186)
        with s.at(x + 10, y - 34, k * 0.94, 7):
            s.ticket(t, None, grade)
        with s.at(x - 4, y + 22, k, -11):
            s.ticket(t, sign, grade)
        s.glints([(x + 134, y - 118, 24), (x - 146, y + 112, 18), (x + 130, y + 112, 13)])

    def tickets(s):
        for x, y, t, i, a in (
            (-64, -44, "cyan", "people", -12),
            (64, -44, "green", "up", 10),
            (0, -78, "gold", "cards", -3),
        ):
            with s.at(x, y, 1.5):
                s.mini(t, i, 1, a)
