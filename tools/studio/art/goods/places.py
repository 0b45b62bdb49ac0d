"""Stages, shelves, and what lies over a wide picture."""

from goods.outlines import MARK, box, placed, polygon, slanted
from goods.sheet import GoodsSheet
from goods.tones import INK, WHITE
from pen import cone, mix, oval

BLACK = "#07061A"
LIGHT_STICKS = "#FF8CBF", "#9BEBFF", "#BFAEFF", "#FFE7A6"


class Places(GoodsSheet):
    def beam(self, x, y, to_x, to_y, near, far, colour, opacity=0.6):
        """Soft light from a lamp: see cone()."""
        fading = [(0, colour, opacity), (0.45, colour, opacity * 0.4), (1, colour, 0)]
        light = self.linear(fading, x, y, to_x, to_y, True)
        for share in (1, 0.72, 0.4):
            self.path(polygon(*cone(x, y, to_x, to_y, near * share, far * share)), light, 0.5)

    # ---- a stage at night
    def hall(
        self,
        horizon,
        colours=("#FF4F9A", "#9B7BFF", "#35D0FF"),
        mark=None,
        beams=7,
        sky=("#0A0820", "#231A5C", "#4A2A8E", "#120E2C"),
    ):
        """colours: of the light from left to right; mark: x, y and size of the kestrel on the wall."""
        width, height = self.width, self.height
        left, middle, right = colours
        scale = height / 640
        wall = [(0, sky[0]), (horizon / height * 0.62, sky[1]), (horizon / height, sky[2]), (1, sky[3])]
        self.path(box(0, 0, width, height), self.linear(wall))
        self.halo(width * 0.16, horizon * 0.8, width * 0.4, left, 0.7, horizon * 0.8)
        self.halo(width * 0.84, horizon * 0.8, width * 0.4, right, 0.6, horizon * 0.8)
        self.halo(width / 2, horizon * 0.9, width * 0.42, middle, 0.75, horizon * 0.8)
        dust = 0, 0, width, horizon * 0.7
        self.dust(int(width / 14), dust, sizes=(0.7 * scale, 1.9 * scale), opacity=(0.2, 0.7))
        if mark:
            self.neon_mark(*mark, left, right)
        lamps = [
            (width * (0.05 + 0.9 * i / (beams - 1)), (right, left, middle, WHITE, middle, right, left)[i % 7])
            for i in range(beams)
        ]
        for i, (x, colour) in enumerate(lamps):
            aim = width * (0.08 + 0.84 * ((i * 5 + 2) % beams) / (beams - 1))
            opacity = 0.3 if i % 7 == 3 else 0.5
            self.beam(x, 0, aim, horizon * 1.12, 8 * scale, 70 * scale, colour, opacity)
        self.glossy_floor(horizon, left, right)
        if beams:
            self.truss(lamps)

    def neon_mark(self, x, y, size, left, right):
        path = placed(MARK, x, y - 18 * size, size)
        paint = self.linear([(0, left), (0.5, "#E6D8FF"), (1, right)], x - 40 * size, 0, x + 40 * size, 0, True)
        for width, opacity in ((9, 0.13), (5, 0.2), (1.4, 0.95)):
            self.path(path, "none", opacity, paint, width * size * 0.55)
        self.path(path, paint, 0.16)

    def glossy_floor(self, horizon, left, right):
        width, height = self.width, self.height
        scale = height / 640
        side, middle = horizon + height * 0.04, horizon - height * 0.03
        edge = f"M0 {side:g}Q{width / 2:g} {middle:g} {width:g} {side:g}"
        self.path(f"{edge}V{height:g}H0Z", self.linear([(0, "#6B45C8"), (0.2, "#33246F"), (1, "#0D0A20")]))
        for i in range(-9, 10):
            far, near = width / 2 + i * width * 0.04, width / 2 + i * width * 0.16
            board = f"M{far:g} {horizon + height * 0.012:g}L{near:g} {height:g}"
            self.path(board, stroke="#B79BFF", width=1.3 * scale, opacity=0.13)
        light = [(0, left, 0), (0.25, left), (0.5, WHITE), (0.75, right), (1, right, 0)]
        paint = self.linear(light, 0, 0, width, 0, True)
        for line, opacity in ((14, 0.2), (7, 0.35), (2.4, 1)):
            self.path(edge, stroke=paint, width=line * scale, opacity=opacity)
        self.halo(width * 0.2, horizon + height * 0.12, width * 0.2, left, 0.4, height * 0.06)
        self.halo(width * 0.8, horizon + height * 0.12, width * 0.2, right, 0.4, height * 0.06)
        self.halo(width / 2, horizon + height * 0.11, width * 0.26, "#E0CCFF", 0.45, height * 0.07)

    def truss(self, lamps):
        """The beam at the top that the lamps hang on; x and colour of each."""
        width, scale = self.width, self.height / 640
        self.path(f"M0 {5 * scale:g}H{width:g}M0 {18 * scale:g}H{width:g}", stroke=BLACK, width=4.4 * scale)
        struts = "".join(
            f"L{i * 14 * scale:g} {(18 if i % 2 else 5) * scale:g}" for i in range(int(width / 14 / scale) + 2)
        )
        self.path(f"M0 {5 * scale:g}{struts}", stroke=BLACK, width=2 * scale)
        for x, colour in lamps:
            self.halo(x, 26 * scale, 26 * scale, colour, 0.9)
            self.path(box(x - 10 * scale, 14 * scale, 20 * scale, 13 * scale, 3 * scale), BLACK)
            self.ellipse(x, 28 * scale, 8 * scale, 3 * scale, fill=mix(colour, WHITE, 0.5))

    # ---- the public
    def crowd(self, top, size):
        """Two rows of backs; more than half of the people hold a light stick."""
        self.crowd_row(top, size, 13 * size, 7 * size, "#241858", "#9B7BFF")
        self.crowd_row(top + 34 * size, size, 18 * size, 10 * size, "#0B0819", "#5A3DE0")

    def crowd_row(self, top, size, head, arm, colour, edge):
        """head = half of its width; arm = its thickness."""
        x = -20 * size
        people = edges = ""
        sticks = []  # where the stick is, how it is turned, and the shoulder
        while x < self.width + 40 * size:
            half = head * self.random.uniform(0.92, 1.12)
            y = top + self.random.uniform(-7, 8) * size
            people += self.back_of(x, y, half)
            edges += (
                f"M{x - half * 0.9:.1f} {y - half * 0.3:.1f}C{x - half * 0.7:.1f} {y - half * 1.3:.1f} "
                f"{x + half * 0.7:.1f} {y - half * 1.3:.1f} {x + half * 0.9:.1f} {y - half * 0.3:.1f}"
            )
            if self.random.random() < 0.62:
                side = self.random.choice((-1, 1))
                stick_x = x + side * (half + 10 * size)
                stick_y = y - (16 + self.random.uniform(0, 26)) * size
                turn = self.random.uniform(-18, 18)
                sticks.append((stick_x, stick_y, turn, x + side * half * 1.5, y + half * 2.4))
            x += half * 2.3 + self.random.uniform(0, 16) * size
        for x, y, turn, shoulder_x, shoulder_y in sticks:
            light = self.random.choice(LIGHT_STICKS)
            with self.at(x, y, size, turn):
                self.halo(0, -8, 24, light, 0.6, 38)
                self.path("M0 -18V6", stroke=light, width=8)
                self.path("M0 -18V6", stroke=WHITE, width=4)
            self.path(f"M{shoulder_x:.1f} {shoulder_y:.1f}L{x:.1f} {y + 12 * size:.1f}", stroke=colour, width=arm)
        self.path(people, colour)
        self.path(edges, stroke=edge, width=1.6 * size, opacity=0.7)

    def back_of(self, x, y, half):
        """Head and shoulders of somebody who looks at the stage."""
        neck, collar, shoulder = y + half * 0.8, y + half * 1.6, y + half * 1.5
        return (
            oval(x, y, half * 0.92, half * 1.08) + f"M{x - half * 0.5:g} {neck:g}"
            f"C{x - half * 0.6:g} {collar:g} {x - half * 1.9:g} {shoulder:g} {x - half * 2:g} {self.height + 6:g}"
            f"H{x + half * 2:g}"
            f"C{x + half * 1.9:g} {shoulder:g} {x + half * 0.6:g} {collar:g} {x + half * 0.5:g} {neck:g}Z"
        )

    # ---- wide pictures
    def shelf(self, x, y, width):
        self.path(box(x, y, width, 16, 3), self.downwards("#BFAEFF", "#6A52C8", "#2E2270"))
        self.path(f"M{x + 3} {y + 1}H{x + width - 3}", stroke=WHITE, width=2, opacity=0.6)
        self.path(box(x + 8, y + 16, width - 16, 26), self.linear([(0, INK, 0.55), (1, INK, 0)]))

    def scrim(self, reach, opacity, colour=INK):
        """Dark at the left, for the words of the game; reach = how much of the width it covers."""
        fading = [(0, colour, opacity), (0.5, colour, opacity * 0.72), (1, colour, 0)]
        self.path(box(0, 0, self.width * reach, self.height), self.linear(fading, 0, 0, 1, 0))

    def streaks(self, x, count, colour=WHITE):
        """Slanted light from x to the right edge."""
        for i in range(count):
            wide = self.random.uniform(10, 60)
            self.path(slanted(x + i * (self.width - x) / count, wide, 52, 0, self.height), colour, 0.09)
