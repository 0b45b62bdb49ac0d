"""Stages, shelves, and what lies over a wide picture."""
import math

from goods.outlines import MARK, box, placed, polygon
from goods.sheet import GoodsSheet
from goods.tones import INK, WHITE
from pen import mix, oval


class Places(GoodsSheet):
    def beam(self, x, y, to_x, to_y, w0, w1, colour, opacity=0.6):
        """Soft light cone in three layers."""
        length = math.hypot(to_x - x, to_y - y)
        across_x, across_y = -(to_y - y) / length, (to_x - x) / length
        light = self.linear(
            [(0, colour, opacity), (0.45, colour, opacity * 0.4), (1, colour, 0)], x, y, to_x, to_y, True
        )
        for share in (1, 0.72, 0.4):
            self.path(
                polygon(
                    (x + across_x * w0 * share, y + across_y * w0 * share),
                    (to_x + across_x * w1 * share, to_y + across_y * w1 * share),
                    (to_x - across_x * w1 * share, to_y - across_y * w1 * share),
                    (x - across_x * w0 * share, y - across_y * w0 * share),
                ),
                light,
                0.5,
            )

    def hall(
        self,
        hz,
        c=("#FF4F9A", "#9B7BFF", "#35D0FF"),
        bird=None,
        beams=7,
        dark=0,
        sky=("#0A0820", "#231A5C", "#4A2A8E", "#120E2C"),
        seed=0,
    ):
        """Night stage: wall of light, seven lamps, glossy floor from y = hz on."""
        w, h = self.width, self.height
        a, m, b = c
        k = h / 640
        self.path(box(0, 0, w, h), self.linear([(0, sky[0]), (hz / h * 0.62, sky[1]), (hz / h, sky[2]), (1, sky[3])]))
        self.halo(w * 0.16, hz * 0.8, w * 0.4, a, 0.7, hz * 0.8)
        self.halo(w * 0.84, hz * 0.8, w * 0.4, b, 0.6, hz * 0.8)
        self.halo(w / 2, hz * 0.9, w * 0.42, m, 0.75, hz * 0.8)
        self.dust(int(w / 14), (0, 0, w, hz * 0.7), sizes=(0.7 * k, 1.9 * k), opacity=(0.2, 0.7))
        if bird:
            x, y, q = bird
            f = self.linear([(0, a), (0.5, "#E6D8FF"), (1, b)], x - 40 * q, 0, x + 40 * q, 0, True)
            for width, opacity in ((9, 0.13), (5, 0.2), (1.4, 0.95)):
                self.path(placed(MARK, x, y - 18 * q, q), "none", opacity, f, width * q * 0.55)
            self.path(placed(MARK, x, y - 18 * q, q), f, 0.16)
        n = beams
        for i in range(n):
            x = w * (0.05 + 0.9 * i / (n - 1)) if n > 1 else w / 2
            j = (i * 5 + seed + 2) % n
            self.beam(
                x,
                0,
                w * (0.08 + 0.84 * j / max(1, n - 1)),
                hz * 1.12,
                8 * k,
                70 * k,
                (b, a, m, WHITE, m, b, a)[i % 7],
                0.5 if i % 7 != 3 else 0.3,
            )
        self.path(
            f"M0 {hz + h * 0.04:g}Q{w / 2:g} {hz - h * 0.03:g} {w:g} {hz + h * 0.04:g}V{h:g}H0Z",
            self.linear([(0, "#6B45C8"), (0.2, "#33246F"), (1, "#0D0A20")]),
        )
        for i in range(-9, 10):
            self.path(
                f"M{w / 2 + i * w * 0.04:g} {hz + h * 0.012:g}L{w / 2 + i * w * 0.16:g} {h:g}",
                stroke="#B79BFF",
                width=1.3 * k,
                opacity=0.13,
            )
        e = self.linear([(0, a, 0), (0.25, a), (0.5, WHITE), (0.75, b), (1, b, 0)], 0, 0, w, 0, True)
        for width, opacity in ((14, 0.2), (7, 0.35), (2.4, 1)):
            self.path(
                f"M0 {hz + h * 0.04:g}Q{w / 2:g} {hz - h * 0.03:g} {w:g} {hz + h * 0.04:g}",
                stroke=e,
                width=width * k,
                opacity=opacity,
            )
        self.halo(w * 0.2, hz + h * 0.12, w * 0.2, a, 0.4, h * 0.06)
        self.halo(w * 0.8, hz + h * 0.12, w * 0.2, b, 0.4, h * 0.06)
        self.halo(w / 2, hz + h * 0.11, w * 0.26, "#E0CCFF", 0.45, h * 0.07)
        if beams:
            self.path(f"M0 {5 * k:g}H{w:g}M0 {18 * k:g}H{w:g}", stroke="#07061A", width=4.4 * k)
            self.path(
                f"M0 {5 * k:g}"
                + "".join(f"L{i * 14 * k:g} {(18 if i % 2 else 5) * k:g}" for i in range(int(w / 14 / k) + 2)),
                stroke="#07061A",
                width=2 * k,
            )
            for i in range(n):
                x = w * (0.05 + 0.9 * i / max(1, n - 1))
                q = (b, a, m, WHITE, m, b, a)[i % 7]
                self.halo(x, 26 * k, 26 * k, q, 0.9)
                self.path(box(x - 10 * k, 14 * k, 20 * k, 13 * k, 3 * k), "#07061A")
                self.ellipse(x, 28 * k, 8 * k, 3 * k, fill=mix(q, WHITE, 0.5))

    def crowd(self, top, k=1, rows=2, sticks=0.5, c=("#241858", "#0B0819")):
        """Backs of the public with light sticks."""
        for r in range(rows):
            x = -20 * k
            body = ""
            rim = ""
            S = []
            q0 = (13 + r * 5) * k
            col = c[r] if rows == 2 else c[1]
            while x < self.width + 40 * k:
                q = q0 * self.random.uniform(0.92, 1.12)
                y = top + r * 34 * k + self.random.uniform(-7, 8) * k
                body += (
                    oval(x, y, q * 0.92, q * 1.08) + f"M{x - q * 0.5:g} {y + q * 0.8:g}"
                    f"C{x - q * 0.6:g} {y + q * 1.6:g} {x - q * 1.9:g} {y + q * 1.5:g} {x - q * 2:g} {self.height + 6:g}"
                    f"H{x + q * 2:g}"
                    f"C{x + q * 1.9:g} {y + q * 1.5:g} {x + q * 0.6:g} {y + q * 1.6:g} {x + q * 0.5:g} {y + q * 0.8:g}Z"
                )
                rim += (
                    f"M{x - q * 0.9:.1f} {y - q * 0.3:.1f}"
                    f"C{x - q * 0.7:.1f} {y - q * 1.3:.1f} {x + q * 0.7:.1f} {y - q * 1.3:.1f} {x + q * 0.9:.1f} {y - q * 0.3:.1f}"
                )
                if self.random.random() < sticks:
                    e = self.random.choice((-1, 1))
                    S.append(
                        (
                            x + e * (q + 10 * k),
                            y - (16 + self.random.uniform(0, 26)) * k,
                            self.random.uniform(-18, 18),
                            x + e * q * 1.5,
                            y + q * 2.4,
                        )
                    )
                x += q * 2.3 + self.random.uniform(0, 16) * k
            for x, y, a, bx, by in S:
                t = self.random.choice(("#FF8CBF", "#9BEBFF", "#BFAEFF", "#FFE7A6"))
                with self.at(x, y, k, a):
                    self.halo(0, -8, 24, t, 0.6, 38)
                    self.path("M0 -18V6", stroke=t, width=8)
                    self.path("M0 -18V6", stroke=WHITE, width=4)
                self.path(f"M{bx:.1f} {by:.1f}L{x:.1f} {y + 12 * k:.1f}", stroke=col, width=(7 + r * 3) * k)
            self.path(body, col)
            self.path(rim, stroke=("#9B7BFF", "#5A3DE0")[r], width=1.6 * k, opacity=0.7)

    def shelf(self, x, y, width, height=16, tone=("#BFAEFF", "#6A52C8", "#2E2270")):
        self.path(box(x, y, width, height, 3), self.downwards(*tone))
        self.path(f"M{x + 3:g} {y + 1:g}H{x + width - 3:g}", stroke=WHITE, width=2, opacity=0.6)
        self.path(box(x + 8, y + height, width - 16, 26), self.linear([(0, INK, 0.55), (1, INK, 0)]))

    def scrim(self, reach=0.62, opacity=0.86, colour=INK):
        self.path(
            box(0, 0, self.width * reach, self.height),
            self.linear([(0, colour, opacity), (0.5, colour, opacity * 0.72), (1, colour, 0)], 0, 0, 1, 0),
        )

    def streaks(self, x, count=5, colour=WHITE, opacity=0.09):
        for i in range(count):
            wide = self.random.uniform(10, 60)
            left = x + i * (self.width - x) / count
            self.path(
                polygon((left + 52, 0), (left + 52 + wide, 0), (left + wide, self.height), (left, self.height)),
                colour,
                opacity,
            )
