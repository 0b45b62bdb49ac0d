"""The places of the songs: darker in the middle, where the lanes lie."""

import math

from pen import exact, lighter, mix, moved, rounded, smooth, spline, star, xy
from scenery.light import BUTT, DUSK, NIGHT, W, deeper
from scenery.scenery import FLOWER
from scenery.things import Things


class Songs(Things):
    # ============================================================ places: songs, darker, for the play screen
    def night(self, strength=0.5, edge=0.2):
        """About 40 % Ink over a finished place, more where the lanes run."""
        self.quiet(strength + 0.06, edge * 0.6, DUSK[self.group])
        self.vignette(0.2)

    def piece(self, start):
        """What was drawn since `start`, kept as a part that can be used again."""
        name = self.new_id()
        self.definitions.append(f'<g id="{name}">{"".join(self.elements[start:])}</g>')
        del self.elements[start:]
        return name

    def cut(self, path, part, x=0, y=0):
        name = self.new_id()
        self.definitions.append(f'<clipPath id="{name}"><path d="{path}"/></clipPath>')
        self.add(f'<g clip-path="url(#{name})"><use href="#{part}" x="{x:g}" y="{y:g}"/></g>')

    def ninefold(self):
        """Ninefold Sky: nine slices of one night, each a little later than the last."""
        start = len(self.elements)
        self.rect(
            -60, -80, 1260, 760, self.linear([(0, "#070B30"), (0.35, "#2B2A8C"), (0.7, "#0F6E8C"), (1, "#6ADCC8")])
        )
        self.spray(130, 2.4, opacity=0.85, box=(0, -40, 1136, 330))
        self.spray(20, 5, "#D8F6FF", 0.9, (0, 0, 1136, 260))
        self.aurora(
            [(-60, 330), (130, 270), (330, 350), (568, 290), (800, 350), (1000, 265), (1200, 335)], 280, "#4BE3C0", 0.9
        )
        self.aurora(
            [(-60, 210), (160, 260), (400, 190), (620, 240), (860, 180), (1040, 240), (1200, 190)],
            170,
            "#8C6BFF",
            0.8,
            2,
        )
        self.peaks(
            [
                (-20, 470),
                (80, 392),
                (190, 460),
                (290, 376),
                (410, 468),
                (568, 420),
                (720, 468),
                (850, 372),
                (960, 456),
                (1060, 386),
                (1156, 462),
            ],
            "#16307E",
            "#3F86C8",
            "#0E2060",
            720,
        )
        sky = self.piece(start)
        for i, (shift, colour, strength) in enumerate(
            (
                (0, "#8C6BFF", 0.22),
                (-26, "#35D0FF", 0.1),
                (14, "#4BE3C0", 0.2),
                (-12, "#8C6BFF", 0.12),
                (6, "#35D0FF", 0),
                (-14, "#4BE3C0", 0.14),
                (16, "#8C6BFF", 0.2),
                (-28, "#35D0FF", 0.1),
                (2, "#4BE3C0", 0.22),
            )
        ):
            x = -134 + i * 141
            path = f"M{x + 130} -10H{x + 268}L{x + 141} 500H{x + 3}Z"
            self.cut(path, sky, 0, shift)
            if strength:
                self.path(path, colour, strength)
            self.path(f"M{x + 130} -10L{x + 3} 500", stroke="#D8F6FF", width=2.4, opacity=0.55)
            top_x, top_y = x + 170 - (150 + abs(i - 4) * 22) * 0.25, 78 + abs(i - 4) ** 2 * 9
            self.glint(top_x, top_y, 20 + (i % 3) * 5, "#9BEBFF", 0.8)
        self.sky("#BFF0F0", "#3F8AB8", "#0B1C4A", y=478, high=162)
        self.ripples(484, 640, 120, "#E8FFFF", 0.4)
        self.mist(440, 80, "#CFFFF6", 0.4)
        for i in range(9):
            self.shimmer(60 + i * 127, 484, 640, 46, ("#BFFFF0", "#D8CFFF", "#BFF0FF")[i % 3], 0.5, 12)
        self.night()

    def polar(self):
        """Polar Heartbeat: a pulse runs over the ice."""
        self.sky("#03122B", "#07304F", "#0F6E7A", "#3FC8A8", high=420)
        self.spray(90, 2.4, opacity=0.8, box=(0, 0, 1136, 240))
        for i, (y, colour, high) in enumerate(((150, "#8C6BFF", 150), (230, "#35D0FF", 190), (320, "#4BE3C0", 230))):
            self.aurora(
                [(x, y + 36 * math.sin(x / 190 + i * 1.7)) for x in range(-80, 1300, 110)], high, colour, 0.75, i
            )
        self.peaks(
            [
                (-20, 404),
                (60, 350),
                (150, 398),
                (260, 336),
                (370, 404),
                (568, 384),
                (760, 404),
                (880, 330),
                (990, 398),
                (1080, 352),
                (1156, 402),
            ],
            "#135A74",
            "#9AF0DC",
            "#0A3A54",
            440,
        )
        self.sky("#BFFFEC", "#4FB8B8", "#0F4A66", "#06203A", y=408, high=232)
        self.mist(380, 70, "#DFFFF6", 0.6)
        cracks = [
            (568 + x * (1 + y * 1.6), 410 + y * 230)
            for y in (0.03, 0.12, 0.28, 0.55, 1.1)
            for x in (-900, -620, -380, -170, 40, 240, 470, 700, 980)
        ]
        self.path(
            "".join(
                f"M{rounded(cracks[step])}L{rounded(cracks[step + 9])}"
                for step in range(36)
                if self.random.random() < 0.7
            )
            + "".join(
                f"M{rounded(cracks[step])}L{cracks[step + 1][0]:.0f} "
                f"{cracks[step + 1][1] + self.random.uniform(-8, 8):.0f}"
                for step in range(44)
                if step % 9 < 8 and self.random.random() < 0.6
            ),
            stroke="#E8FFFA",
            width=2.4,
            opacity=0.5,
        )
        path = (
            "M-20 300H70L96 318L122 300H150L172 330L204 150L240 400L268 262L286 300H330C420 300 716 300 806 300"
            "L850 300L868 262L896 400L932 150L964 330L986 300H1014L1040 318L1066 300H1156"
        )
        self.path(path, stroke="#4BE3C0", width=44, opacity=0.09)
        self.path(path, stroke="#4BE3C0", width=20, opacity=0.22)
        self.path(path, stroke="#BFFFEC", width=9, opacity=0.5)
        self.path(path, stroke="#FFFFFF", width=4.4)
        self.add(
            '<g transform="matrix(1 0 0 -.42 0 610)" opacity=".4">'
            f'<path d="{path}" stroke="#BFFFEC" stroke-width="9"/></g>'
        )
        for x, y in ((204, 150), (932, 150)):
            self.glint(x, y, 34, "#9BFFE0", 0.9)
        self.pines([(24, 470, 120), (76, 460, 80), (1112, 470, 130), (1060, 462, 84)], "#06263A")
        self.night(0.5, 0.16)

    def meridian(self):
        """Glass Meridian: a globe of glass stands in the sea."""
        self.sky("#0B0E3C", "#2A2490", "#5A4AC8", "#4FA0E0", "#BFE6FF", high=450)
        self.spray(130, 2.2, opacity=0.8, box=(0, 0, 1136, 300))
        self.aurora([(-60, 240), (200, 180), (460, 250), (720, 190), (960, 250), (1200, 180)], 170, "#B06BFF", 0.6)
        cx, cy, radius = 568, 400, 372
        self.ellipse(
            cx,
            cy,
            radius,
            fill=self.radial(
                [(0, "#9BD8FF", 0.34), (0.72, "#7A8CFF", 0.14), (0.93, "#BFE6FF", 0.34), (1, "#FFFFFF", 0.6)]
            ),
        )
        for share in (1, 0.86, 0.6, 0.28):
            self.ellipse(
                cx,
                cy,
                radius * share,
                radius,
                "none",
                more='stroke="#DFF3FF" stroke-width="%g" opacity="%g"' % ((5, 0.9) if share == 1 else (2.4, 0.55)),
            )
        for y in (-0.62, -0.3):
            size = math.sqrt(1 - y * y) * radius
            self.ellipse(
                cx, cy + y * radius, size, size * 0.13, "none", more='stroke="#DFF3FF" stroke-width="2.4" opacity=".5"'
            )
        self.path(
            f"M{cx - radius * 0.9:g} {cy - 90:g}"
            f"C{cx - radius * 0.8:g} {cy - 220:g} {cx - radius * 0.56:g} {cy - 300:g} {cx - radius * 0.36:g} "
            f"{cy - 330:g}",
            stroke="#FFFFFF",
            width=13,
            opacity=0.5,
        )
        self.ellipse(
            cx, cy, radius * 1.09, radius * 1.09, "none", more='stroke="#9BEBFF" stroke-width="1.6" opacity=".6"'
        )
        for t in range(-170, 0, 17):
            angle = math.radians(t)
            self.glint(cx + radius * 1.09 * math.cos(angle), cy + radius * 1.09 * math.sin(angle), 11, "#BFE6FF", 0.5)
        for side, colours in (
            (1, ("#FF9AD0", "#FFC94A", "#4BE3C0", "#35D0FF", "#B06BFF")),
            (-1, ("#B06BFF", "#35D0FF", "#4BE3C0", "#FFC94A", "#FF9AD0")),
        ):  # light is broken on both sides
            for i, colour in enumerate(colours):
                at = lambda x: cx + side * x
                self.path(
                    f"M{at(radius * 0.98):g} {cy - 60 + i * 7:g}L{at(640):g} {196 + i * 44:g}"
                    f"L{at(640):g} {240 + i * 44:g}Z",
                    colour,
                    0.34,
                )
        self.sky("#BFE6FF", "#5A7AD8", "#1A1F6E", "#0A0C34", y=440, high=200)
        self.ripples(446, 640, 150, "#E8F6FF", 0.4)
        self.add(
            '<g transform="matrix(1 0 0 -.5 0 660)" opacity=".3">'
            '<path d="M196 400C196 195 363 28 568 28S940 195 940 400" stroke="#FFFFFF" stroke-width="8"/></g>'
        )
        self.shimmer(568, 446, 640, 240, "#FFFFFF", 0.45, 30)
        self.night(0.46, 0.16)

    def sugar(self):
        """Sugar Voltage: candy poles, sweet lightning."""
        self.sky("#1E0A40", "#6A1A86", "#E0408E", "#FF9AA8", high=480)
        self.pool(568, 440, 620, 260, "#FFD0C0", 0.7)
        for i, (x, y, wide) in enumerate(
            ((60, 190, 300), (800, 150, 330), (360, 250, 240), (920, 300, 260), (-40, 330, 260))
        ):
            self.path(
                "".join(
                    f"M{x + u * wide:g} {y - v * wide:g}h0"
                    for u, v in ((0.1, 0), (0.28, 0.07), (0.48, 0.1), (0.68, 0.05), (0.88, 0))
                ),
                stroke=("#FF8AC8", "#C84AA8")[i % 2],
                width=wide * 0.3,
                opacity=0.5,
            )

        def bolt(x, y, size, colour):
            placed = lambda u, v: (x + u * size, y + v * size)
            path = moved("M 12 -60 L -24 8 L -2 8 L -16 62 L 30 -14 L 6 -14 L 26 -60 Z", placed)
            self.halo(x, y, 84 * size, colour, 0.5)
            self.path(path, stroke=colour, width=13, opacity=0.3)
            self.path(path, lighter(colour, 0.5))
            self.path(path, stroke="#FFFFFF", width=3)

        bolt(150, 150, 1.7, "#C6F24A")
        bolt(330, 96, 0.9, "#35D0FF")
        bolt(986, 146, 1.8, "#FFD84A")
        bolt(808, 92, 0.9, "#FF8AC8")
        bolt(48, 330, 0.8, "#FF8AC8")
        bolt(1092, 336, 0.9, "#35D0FF")
        self.houses(
            (60, 90, 50, 80, 60, 40, 34, 30, 40, 56, 90, 60, 100, 70), 470, "#8A2A8E", ("#FFE27A", "#FF8AC0"), 0.7
        )
        self.sky("#FF8AB8", "#8A2A86", "#2A0E50", y=466, high=174)
        self.path(
            "".join(f"M{568 + (x - 568) * 0.28:.0f} 466L{x:.0f} 640" for x in range(-700, 1900, 118)),
            stroke="#FFD0E8",
            width=2,
            opacity=0.4,
        )
        self.path(
            "".join(f"M0 {y}H1136" for y in (472, 482, 498, 524, 564, 622)), stroke="#FFD0E8", width=2, opacity=0.35
        )
        for side in (1, -1):
            points = []
            for share in (0.24, 0.36, 0.55, 0.86, 1.35):
                x, y, high = 568 + side * 400 * share, 466 + 90 * share, 330 * share
                points.append((x, y - high, 13 * share))
            for j in (-1, 0, 1):
                self.path(
                    f"M{points[0][0] + j * 9 * 0.24:.0f} {points[0][1]:.0f}"
                    + "".join(
                        f"Q{(one[0] + other[0]) / 2 + j * other[2]:.0f} "
                        f"{(one[1] + other[1]) / 2 + other[2] * 3.4:.0f} {other[0] + j * other[2] * 1.7:.0f} "
                        f"{other[1]:.0f}"
                        for one, other in zip(points, points[1:])
                    ),
                    stroke=("#7FE6FF", "#FFD84A", "#FF9AD0")[j + 1],
                    width=3,
                    opacity=0.95,
                )
            for share in (0.24, 0.36, 0.55, 0.86, 1.35):
                x, y, high, wide = 568 + side * 400 * share, 466 + 90 * share, 330 * share, 15 * share
                self.rect(x - wide, y - high, 2 * wide, high, "#FFF6FA", 1, wide)
                self.clip(f"M{x - wide:.1f} {y - high:.1f}h{2 * wide:.1f}v{high:.1f}h-{2 * wide:.1f}z")
                self.path(
                    "".join(
                        f"M{x - wide * 1.4:.1f} {y - high + j * wide * 3 + wide:.1f}l{wide * 2.8:.1f} -{wide * 1.6:.1f}"
                        for j in range(int(high / wide / 3) + 2)
                    ),
                    stroke="#FF4F9A",
                    width=wide * 1.15,
                    more=BUTT,
                )
                self.end()
                self.path(f"M{x - wide * 2:.1f} {y - high:.1f}h{wide * 4:.1f}", stroke="#5A1F86", width=wide * 0.7)
                self.halo(x, y - high - wide, wide * 5, "#FFE27A", 0.8)
                self.ellipse(x, y - high - wide, wide * 0.9, fill="#FFFBE0")
        self.night(0.5, 0.14)

    def citrus(self):
        """Midnight Citrus: a slice of lime rises over the roofs."""
        self.sky("#120A3C", "#3A1A7A", "#8A2A9A", "#F05AA8")
        self.spray(110, 2.3, opacity=0.8, box=(0, 0, 1136, 300))
        cx, cy, radius = 568, 262, 214
        self.ellipse(
            cx, cy, radius * 2.1, fill=self.radial([(0, "#C6F24A", 0.6), (0.5, "#C6F24A", 0.26), (1, "#C6F24A", 0)])
        )
        self.ellipse(cx, cy, radius, fill=self.linear([(0, "#D8FF6A"), (1, "#7AC83A")]))
        self.ellipse(cx, cy, radius * 0.91, fill="#FBFFD8")
        for j in range(10):
            first, last = math.radians(j * 36 + 4), math.radians(j * 36 + 32)
            middle = (first + last) / 2
            at = lambda angle, far: (cx + far * math.cos(angle), cy + far * math.sin(angle))
            self.path(
                f"M{xy(at(middle, 34))}L{xy(at(first, radius * 0.78))}"
                f"Q{xy(at(middle, radius * 0.95))} {xy(at(last, radius * 0.78))}Z",
                self.radial([(0, "#E6FF8A"), (1, "#A8E03A")], cx, cy, radius, True),
            )
            self.path(
                f"M{xy(at(middle - 0.1, radius * 0.4))}L{xy(at(middle - 0.14, radius * 0.62))}",
                stroke="#FFFFFF",
                width=5,
                opacity=0.6,
            )
        for x, y, wide in ((170, 170, 330), (700, 330, 420), (880, 120, 240), (40, 330, 300)):
            self.path(
                f"M{x} {y}h{wide}c24 0 24 -18 0 -18h-{int(wide * 0.36)}c-12 -22 -70 -22 -82 0"
                f"h-{int(wide * 0.4)}c-26 0 -26 18 0 18z",
                "#FFB0DC",
                0.34,
            )
        self.houses(
            (190, 120, 240, 150, 200, 90, 70, 80, 110, 210, 140, 250, 130, 200),
            520,
            "#5A1F86",
            ("#FFD84A", "#FF8AC0", "#C6F24A"),
            0.6,
        )
        self.mist(420, 150, "#FF8AC8", 0.35)
        self.houses(
            (110, 170, 90, 140, 60, 40, 24, 20, 40, 70, 150, 90, 180, 120),
            590,
            "#1F0C44",
            ("#C6F24A", "#FFD84A", "#FF8AC0"),
            0.95,
            -30,
        )
        for x, y in ((86, 424), (1046, 414)):
            self.path(
                f"M{x} {y}V{y - 60}M{x} {y}l-24 -34M{x} {y}l24 -34",
                stroke="#1F0C44",
                width=4,
            )
            self.halo(x, y - 62, 22, "#FF5D7D", 0.9)
            self.ellipse(x, y - 62, 4, fill="#FFD0DA")
        for x, size in ((30, 1.5), (1112, 1.5), (200, 0.8), (930, 0.8)):
            self.path(
                "".join(f"M{x + dx * size:.0f} {600 + dy * size:.0f}h0" for dx, dy in ((-30, 10), (30, 10), (0, -26))),
                stroke="#1A5A4A",
                width=56 * size,
            )
            self.path(
                "".join(
                    f"M{x + dx * size:.0f} {594 + dy * size:.0f}h0"
                    for dx, dy in ((-30, 0), (8, -34), (28, 14), (-8, 16))
                ),
                stroke="#D8FF6A",
                width=15 * size,
            )
        self.night(0.44, 0.12)

    def bloom(self):
        """Bloom Circuit: flowers that grow from conductor paths."""
        self.sky("#140A3A", "#3A1470", "#8A1F86", "#E0408E")
        self.pool(568, 560, 700, 300, "#FF8AC8", 0.6)
        self.path(
            "".join(f"M{x} 0V640" for x in range(28, 1136, 54)) + "".join(f"M0 {y}H1136" for y in range(20, 640, 54)),
            stroke="#FF8AC8",
            width=1.2,
            opacity=0.13,
        )
        flowers = (
            (96, 190, 66, "#FF4F9A"),
            (250, 96, 46, "#C6F24A"),
            (216, 330, 52, "#35D0FF"),
            (56, 400, 44, "#FFC94A"),
            (372, 210, 30, "#FF8AC8"),
            (1034, 176, 70, "#C6F24A"),
            (884, 90, 44, "#FF4F9A"),
            (914, 320, 54, "#FFC94A"),
            (1086, 396, 46, "#35D0FF"),
            (766, 204, 30, "#7FE6FF"),
            (340, 440, 34, "#FF4F9A"),
            (800, 440, 34, "#C6F24A"),
        )
        for i, (x, y, size, colour) in enumerate(flowers):  # stems: straight, then 45 degrees, like tracks on a board
            side = 1 if x < 568 else -1
            foot = 568 - side * (70 + i % 6 * 44)
            away = abs(foot - x)
            bend_y = max(y + size, 640 - away - 20)
            self.line(f"M{x:g} {y:g}V{bend_y:g}L{foot:g} {min(640, bend_y + away):g}V660", colour, 3.2, 0.9)
            self.path(
                f"M{x:g} {(y + bend_y) / 2 + 14:g}h{side * 26:g}" + f"l{side * 18:g} -18",
                stroke=lighter(colour, 0.3),
                width=3,
                opacity=0.9,
            )
            self.ellipse(x + side * 46, (y + bend_y) / 2 - 6, 6, fill=lighter(colour, 0.6))
            self.ellipse(x, bend_y, 6.5, fill=lighter(colour, 0.6))
        for x, y, size, colour in flowers:
            self.halo(x, y, size * 2.2, colour, 0.5)
            self.begin(f'transform="translate({x} {y}) scale({size / 50:g})"')
            self.path(FLOWER, colour, 0.42)
            self.path(FLOWER, stroke=colour, width=round(520 / size, 1), opacity=0.25)
            self.path(FLOWER, stroke=lighter(colour, 0.55), width=round(190 / size, 1))
            self.ellipse(0, 0, 13, fill="#FFFBE0")
            self.ellipse(0, 0, 6, fill=colour)
            self.end()
        for x, y in ((150, 560), (966, 560)):
            self.rect(
                x - 74,
                y - 34,
                148,
                74,
                self.linear([(0, "#3A2070"), (1, "#170A38")]),
                1,
                10,
                'stroke="#FF8AC8" stroke-width="2.4"',
            )
            self.path(
                "".join(f"M{x - 60 + i * 20} {y - 36}v-12M{x - 60 + i * 20} {y + 42}v12" for i in range(7)),
                stroke="#FFD0E8",
                width=5,
            )
            self.path(star(x, y + 3, 22, 9), "#C6F24A")
        self.spray(50, 4, "#FFE0F0", 0.8)
        self.night(0.5, 0.1)

    def stage_red(self):
        self.sky("#12061A", "#4A0C2E", "#8E1A3E")
        self.beam(568, -60, 568, 620, 60, 420, "#FFE0E4", 0.6)
        self.pool(568, 520, 480, 160, "#FF8A9A", 0.6)
        self.folds(-20, 380, 8, -10, 560, "#C02A4C", 0.6, 120)
        self.folds(756, 1160, 8, -10, 560, "#C02A4C", 0.6, -120)

    def noise(self):
        """Crimson Noise: the picture slips, row by row."""
        start = len(self.elements)
        self.rect(-80, 0, 1300, 640, "#1A0818")
        self.stage_red()
        self.boards(548, "#8A2A3E", "#1A0612", 568, 240, 0.4)
        for side in (1, -1):  # towers of amplifiers
            for x, y, wide, high in ((30, 330, 150, 120), (30, 452, 150, 130), (176, 420, 120, 140)):
                left = x if side > 0 else W - x - wide
                self.rect(left, y, wide, high, self.linear([(0, "#4A2A40"), (1, "#160A1A")]), 1, 9)
                self.rect(left + 8, y + 20, wide - 16, high - 28, "#0F0712", 1, 6)
                self.ellipse(
                    left + wide / 2,
                    y + high / 2 + 8,
                    high * 0.32,
                    fill="#2A1426",
                    more='stroke="#8A3A5A" stroke-width="4"',
                )
                self.ellipse(left + wide / 2, y + high / 2 + 8, high * 0.12, fill="#FF5D7D")
                self.path(f"M{left + 12:g} {y + 10:g}h{wide * 0.4:g}", stroke="#FF9AAA", width=4)
        wave = [
            (
                x,
                262
                + (
                    110 * math.sin(x / 17) * math.exp(-(((x - 200) / 130) ** 2))
                    + 110 * math.sin(x / 17) * math.exp(-(((x - 936) / 130) ** 2))
                ),
            )
            for x in range(-80, 1230, 13)
        ]
        path = f"M{rounded(wave[0])}" + "L".join([""] + [rounded(point) for point in wave[1:]])
        self.line(path, "#FF5D7D", 3.4)
        part = self.piece(start)
        y = 0
        for high, shift in (
            (70, 0),
            (26, 46),
            (64, -8),
            (18, -70),
            (74, 0),
            (30, 60),
            (56, 10),
            (14, -90),
            (66, 0),
            (28, -44),
            (80, 6),
            (20, 64),
            (94, 0),
        ):
            self.cut(f"M0 {y}H1136V{y + high}H0Z", part, shift)
            if abs(shift) > 20:
                self.rect(0 if shift > 0 else 700, y, 436, high, "#FF5D7D", 0.34)
                self.rect(120 if shift < 0 else 760, y + high - 4, 240, 4, "#FFFFFF", 0.8)
                self.rect(300 if shift > 0 else 900, y, 130, 5, "#6FA8FF", 0.9)
            y += high
        self.path(
            "".join(
                f"M{int(self.random.uniform(0, W))} {int(self.random.uniform(0, 560))}h{self.random.choice((4, 8, 18))}"
                for i in range(90)
            ),
            stroke="#FFFFFF",
            width=2.6,
            opacity=0.4,
        )
        self.night(0.5, 0.12)

    def hush(self):
        """Hush Frequency: one whisper, rings in the dark."""
        self.sky("#0C0620", "#2E0F46", "#5A1248", "#8A1E5A")
        cx, cy = 568, 270
        for j in range(15):
            size = 78 + j * 46
            self.ellipse(
                cx,
                cy,
                size,
                size * 0.96,
                "none",
                more=f'stroke="{mix("#FF8AA8", "#7A6AE8", j / 15)}" stroke-width="{5 - j * 0.22:g}" '
                f'opacity="{0.75 - j * 0.042:.2f}"',
            )
        for t, colour in ((0.5, "#FF5D7D"), (2.2, "#6FA8FF"), (3.6, "#FF5D7D"), (5.1, "#F5F3FF")):
            for j in (4, 7, 9):
                size = 78 + j * 46
                self.halo(cx + size * math.cos(t + j), cy + size * 0.96 * math.sin(t + j), 26, colour, 0.8)
                self.ellipse(cx + size * math.cos(t + j), cy + size * 0.96 * math.sin(t + j), 5, fill="#FFF0F4")
        self.halo(cx, cy, 200, "#FF5D7D", 0.55)
        size = 1.05
        placed = lambda u, v: (cx + (u - 200) * size, cy + (v - 200) * size)
        lips = moved(
            "M 130 200 C 165 168 188 168 200 180 C 212 168 235 168 270 200 C 235 246 165 246 130 200 Z", placed
        )
        self.line(lips, "#FF5D7D", 4.4)
        self.line(moved("M 130 200 C 170 212 230 212 270 200", placed), "#FF5D7D", 3.2)
        self.folds(-20, 170, 4, -10, 580, "#4A0F3A", 0.5, 50)
        self.folds(966, 1160, 4, -10, 580, "#4A0F3A", 0.5, -50)
        self.line("M120 -10C124 200 100 400 72 580", "#FF5D7D", 2.4, 0.7)
        self.line("M1016 -10C1012 200 1036 400 1064 580", "#FF5D7D", 2.4, 0.7)
        self.boards(560, "#4A1440", "#0E0418", 568, 330, 0.4)
        self.pool(568, 580, 420, 40, "#FF8AA8", 0.5)
        for x, side in ((250, 1), (886, -1)):
            self.path(f"M{x} 590V{330}", stroke="#C9B8E0", width=5)
            self.path(f"M{x - 30} 592h60", stroke="#C9B8E0", width=8)
            self.path(f"M{x} 330l{side * 34} -26", stroke="#C9B8E0", width=5)
            self.begin(f'transform="translate({x + side * 46} 296) rotate({side * 54})"')
            self.rect(-11, -22, 22, 42, self.linear([(0, "#F5F3FF"), (1, "#7A6A9A")]), 1, 11)
            self.path("M-10 -8H10M-10 0H10M-10 8H10", stroke="#3A2050", width=1.8, opacity=0.6)
            self.end()
        self.night(0.4, 0.1)

    def encore(self):
        """Red Seat Encore: the house, seen from the stage."""
        self.sky("#1A0612", "#5A1028", "#A02438", "#D8604A", high=470)
        self.pool(568, 120, 520, 240, "#FFC07A", 0.5)
        for j, (y, colour) in enumerate(((66, "#5A1228"), (176, "#74182E"), (296, "#8E1E34"))):  # balconies
            at = lambda x: 568 + (x - 568) * (1 + j * 0.14)
            path = f"M-60 {y + 70:g}C{at(320):g} {y - 34:g} {at(816):g} {y - 34:g} 1196 {y + 70:g}"
            self.path(
                path + f"V{y + 128:g}C{at(816):g} {y + 24:g} {at(320):g} {y + 24:g} -60 {y + 128:g}Z",
                self.linear([(0, lighter(colour, 0.16)), (1, deeper(colour, 0.5))]),
            )
            self.path(path, stroke="#FFC94A", width=6)
            self.path(path, stroke="#FFE9B0", width=2)
            rail = spline(
                [
                    (-60, y + 70),
                    (150, y + 12),
                    (360, y - 14),
                    (568, y - 20),
                    (776, y - 14),
                    (986, y + 12),
                    (1196, y + 70),
                ],
                5,
            )
            self.path("".join(f"M{u:.0f} {v + 34:.0f}h0" for u, v in rail), stroke="#FFC07A", width=34, opacity=0.2)
            self.path("".join(f"M{u:.0f} {v + 34:.0f}h0" for u, v in rail), stroke="#FFF0C0", width=11)
            self.path(
                "".join(
                    f"M{u + 16:.0f} {v - 16:.0f}h0"
                    for u, v in spline(
                        [
                            (-60, y + 70),
                            (150, y + 12),
                            (360, y - 14),
                            (568, y - 20),
                            (776, y - 14),
                            (986, y + 12),
                            (1196, y + 70),
                        ],
                        7,
                    )
                ),
                stroke="#2A0A1A",
                width=24,
                opacity=0.9,
            )
        for j in range(6):  # rows of red seats, nearer and larger
            size = 0.34 * 1.34**j
            y = 410 + 62 * size * 1.6 + j * 13
            wide = 62 * size * 1.5
            count = int(700 / wide) + 1
            shift = (j % 2) * wide / 2
            backs = "".join(
                f"M{568 + i * wide + shift - wide * 0.45:.0f} {y + wide:.0f}v-{wide * 0.9:.0f}"
                f"c0 -{wide * 0.5:.0f} {wide * 0.9:.0f} -{wide * 0.5:.0f} {wide * 0.9:.0f} 0v{wide * 0.9:.0f}z"
                for i in range(-count, count + 1)
            )
            self.path(
                backs, self.linear([(0, mix("#FF6A6A", "#8E1E34", 0.55 - j * 0.1)), (1, mix("#7A1428", NIGHT, 0.2))])
            )
            self.path(
                "".join(
                    f"M{568 + i * wide + shift - wide * 0.4:.0f} {y + wide * 0.1:.0f}"
                    f"c0 -{wide * 0.42:.0f} {wide * 0.8:.0f} -{wide * 0.42:.0f} {wide * 0.8:.0f} 0"
                    for i in range(-count, count + 1)
                ),
                stroke="#FFB0A0",
                width=round(1 + size, 1),
                opacity=0.6,
            )
        for x, to_x in ((150, 420), (986, 716)):
            self.beam(x, -20, to_x, 560, 12, 130, "#FFF0D0", 0.5)
        people = [
            (
                self.random.choice((self.random.uniform(0, 380), self.random.uniform(756, 1136))),
                self.random.uniform(60, 600),
            )
            for i in range(44)
        ]
        self.path(
            "".join(
                f"M{x:.0f} {y:.0f}l{self.random.choice((-7, 7)):.0f} {self.random.choice((4, 8)):.0f}"
                for x, y in people[::2]
            ),
            stroke="#FF5D7D",
            width=8,
            opacity=0.95,
        )
        self.path(
            "".join(
                f"M{x:.0f} {y:.0f}l{self.random.choice((-7, 7)):.0f} {self.random.choice((4, 8)):.0f}"
                for x, y in people[1::2]
            ),
            stroke="#FFE9B0",
            width=6,
            opacity=0.95,
        )
        self.night(0.5, 0.12)

    def fold(self):
        """Fold Me a Star: a paper star hangs over paper hills."""
        self.sky("#16246E", "#2F55C8", "#6A9AF2", "#FFD0A0")
        grid = [
            (x * 130 + self.random.uniform(-30, 30), y * 110 + self.random.uniform(-24, 24))
            for y in range(-1, 6)
            for x in range(-1, 11)
        ]
        for colour, half in (("#FFFFFF", 1), (NIGHT, 2)):
            for strength in (0.05, 0.11):
                self.path(
                    "".join(
                        f"M{rounded(grid[i])}L{rounded(grid[i + (1 if half == 1 else 12)])}L{rounded(grid[i + 13])}Z"
                        for i in range(71)
                        if i % 12 < 11 and self.random.random() < 0.5
                    ),
                    colour,
                    strength,
                )

        def paper_star(x, y, size, turn=0, colours=("#FFF8E6", "#FFC08A", "#FF9A5A")):
            self.halo(x, y, size * 1.9, "#FFE9B0", 0.6)
            creases = ["", "", ""]
            for j in range(5):
                angle = math.radians(-90 + turn + j * 72)
                outer = (x + size * math.cos(angle), y + size * math.sin(angle))
                left, right = (
                    (x + size * 0.42 * math.cos(angle + beside), y + size * 0.42 * math.sin(angle + beside))
                    for beside in (-math.radians(36), math.radians(36))
                )
                creases[0] += f"M{x:.1f} {y:.1f}L{xy(outer)}L{xy(left)}Z"
                creases[1 + j % 2] += f"M{x:.1f} {y:.1f}L{xy(outer)}L{xy(right)}Z"
            for path, colour in zip(creases, colours):
                self.path(path, colour)

        for dy, wide, colour in ((0, 40, "#FFE9C4"), (44, 20, "#FF9A4A"), (-36, 14, "#FFFFFF")):
            self.path(f"M-20 {470 + dy:g}L216 {196 + dy * 0.3:g}L-20 {470 + dy + wide * 1.6:g}Z", colour, 0.9)
        paper_star(226, 186, 150, 8)
        paper_star(950, 150, 92, -12, ("#E8F0FF", "#9AB8FF", "#6A8CF0"))
        paper_star(1076, 330, 46, 20)
        paper_star(800, 76, 34, 4)
        paper_star(420, 70, 30, 14, ("#E8F0FF", "#9AB8FF", "#6A8CF0"))
        paper_star(64, 60, 26, 0, ("#E8F0FF", "#9AB8FF", "#6A8CF0"))
        for x, y, size, side in ((600, 330, 1, 1), (880, 396, 1.3, -1), (420, 400, 1.1, 1)):
            self.cloud(x, y, size, side)
        for j, (y, base, lit, shade) in enumerate(
            (
                (490, "#8FA8F0", "#C0CEFA", "#6A82D8"),
                (556, "#FF9A6A", "#FFC49A", "#E8703F"),
                (612, "#2F4AB8", "#4A6AE0", "#1F3286"),
            )
        ):
            ridge = [
                (x, y - 84 * (0.5 + 0.5 * math.sin(x / 150 + j * 2.2 + 1)) * (1 if i % 2 else 0.55))
                for i, x in enumerate(range(-60, 1260, 110))
            ]
            self.path("M-20 660L" + "L".join(rounded(point) for point in ridge) + "L1156 660Z", base)
            for start, colour in enumerate((lit, shade)):
                self.path(
                    "".join(
                        f"M{rounded(ridge[i])}L{rounded(ridge[i + 1])}L{ridge[i][0] + 30:.0f} 660Z"
                        for i in range(start, len(ridge) - 1, 2)
                    ),
                    colour,
                    0.75,
                )
        self.night(0.46, 0.16)

    def tailwind(self):
        """Tailwind Letters: the whole post is in the air."""
        self.sky("#2A1F6E", "#7A4AB8", "#FF8A7A", "#FFD0A0")
        self.halo(250, 500, 420, "#FFF0C8", 0.8)
        self.spray(60, 2.4, opacity=0.7, box=(0, 0, 1136, 200))
        for y, high, colour, opacity in (
            (430, 60, "#FFE9C4", 0.5),
            (330, 90, "#FFB08A", 0.42),
            (220, 70, "#FF8A9A", 0.4),
            (110, 80, "#9A7AE8", 0.5),
            (30, 46, "#6A5AD8", 0.6),
        ):  # wind, folded in ribbons
            wind = [(x, y + 46 * math.sin(x / 210 + y * 0.7) - x * 0.10) for x in range(-80, 1300, 110)]
            edge = [(x, low + high * (0.4 + 0.6 * math.sin(x / 330 + y) ** 2)) for x, low in wind]
            self.path(
                f"M{rounded(wind[0])}" + smooth(wind) + f"L{rounded(edge[-1])}" + smooth(edge[::-1]) + "Z",
                colour,
                opacity,
            )
            self.path(f"M{rounded(wind[0])}" + smooth(wind), stroke="#FFFFFF", width=3, opacity=0.6)
        for x, y, size, turn in (
            (120, 250, 1.8, -18),
            (300, 130, 1.2, 12),
            (60, 90, 1, -30),
            (250, 390, 1, 20),
            (420, 250, 0.7, -10),
            (900, 260, 1.3, -22),
            (1050, 130, 1.9, 10),
            (780, 120, 0.9, -8),
            (1090, 350, 1.1, 24),
            (720, 300, 0.6, 16),
            (960, 410, 0.8, -12),
            (40, 430, 1.2, 14),
        ):
            self.letter(x, y, size, turn, seal=("#FF7A4A", "#5C8BFF", "#FF5F93")[int(x) % 3])
        for x, y, size, turn in (
            (206, 64, 34, -16),
            (420, 360, 28, -20),
            (860, 60, 32, -12),
            (1000, 300, 26, -24),
            (600, 150, 20, -14),
            (160, 330, 24, -20),
        ):
            self.plane(x, y, size, turn)
            angle = math.radians(turn)
            self.path(
                f"M{x - size * 1.4 * math.cos(angle):.0f} {y - size * 1.4 * math.sin(angle):.0f}"
                f"q-60 {40:.0f} -150 {30:.0f}",
                stroke="#FFFFFF",
                width=3.4,
                more='stroke-dasharray="1 12"',
                opacity=0.9,
            )
        for j, (y, base, crest) in enumerate(
            ((520, "#A86AC8", "#C88AD8"), (580, "#5A3A9A", "#7A54B8"), (626, "#2A1A5A", "#3F2A7A"))
        ):
            hills = [(x, y - 46 * math.sin(x / 190 + j * 2)) for x in range(-60, 1300, 120)]
            self.path(
                f"M-60 660L{rounded(hills[0])}" + smooth(hills) + "L1260 660Z", self.linear([(0, crest), (0.4, base)])
            )
            self.path(f"M{rounded(hills[0])}" + smooth(hills), stroke="#FFD8C0", width=3, opacity=0.5)
        for x, y in ((86, 480), (1040, 500)):
            self.path(f"M{x} {y + 90}V{y}", stroke="#2A1A5A", width=7)
            self.rect(x - 34, y - 26, 68, 42, "#FF7A4A", 1, 12)
            self.rect(x - 22, y - 12, 44, 6, "#5A1F3A", 1, 3)
            self.path(f"M{x + 34} {y}v-26h20v12h-20", stroke="#FFE9C4", width=5)
        self.night(0.5, 0.14)

    def thirteen(self):
        """Lantern Thirteen: thirteen lamps, the last one for you."""
        self.sky("#0C0826", "#3A164A", "#8A3040", "#E8783A")
        self.spray(90, 2.2, "#FFE9B0", 0.8, (0, 0, 1136, 250))
        self.pool(568, 470, 680, 240, "#FFB04A", 0.7)
        self.path(
            "M-20 480C100 400 220 440 330 452S500 470 568 470S800 462 880 440S1040 400 1156 470V660H-20Z", "#4A1A3E"
        )
        self.sky("#FF9A5A", "#8A2E4A", "#1A0C34", y=474, high=166)
        self.ripples(480, 640, 130, "#FFD8A0", 0.4)
        lamps = (
            (146, 210, 92),
            (990, 214, 92),
            (330, 120, 54),
            (806, 124, 54),
            (40, 74, 40),
            (1096, 78, 40),
            (250, 366, 46),
            (886, 370, 46),
            (56, 420, 50),
            (1080, 424, 50),
            (452, 82, 32),
            (684, 86, 32),
            (568, 60, 26),
        )
        for x, y, size in lamps:
            self.shimmer(x, 484, 640, size * 1.5, "#FFE0A0", 0.6, 16)
        for x, y, size in lamps:
            self.lamp(x, y, size, "#FFB84A", -10)
        for x, y, size in lamps[:10]:
            self.path(f"M{x:g} {y + size * 1.05:g}v{size * 0.5:g}", stroke="#FFC94A", width=3)
            self.path(f"M{x:g} {y + size * 1.4:g}v{size * 0.34:g}", stroke="#E8402E", width=size * 0.13)
        self.spray(50, 3.4, "#FFD890", 0.8, (0, 200, 1136, 600))
        self.night(0.5, 0.1)

    def ember(self):
        """Ember River: a stream of embers between dark banks."""
        self.sky("#0F1430", "#1F4A5A", "#B8602E", "#FFB05A", high=330)
        self.spray(70, 2.2, "#FFE9B0", 0.8, (0, 0, 1136, 170))
        self.halo(568, 300, 380, "#FFD890", 0.9)
        self.peaks(
            [
                (-20, 290),
                (90, 170),
                (210, 268),
                (330, 210),
                (450, 300),
                (568, 288),
                (690, 300),
                (800, 206),
                (930, 268),
                (1050, 160),
                (1156, 280),
            ],
            "#3A2A4A",
            "#FF9A5A",
            "#241A38",
            350,
        )
        self.rect(0, 306, W, 340, self.linear([(0, "#3A1E34"), (1, "#0E0818")]))
        river = (
            "M548 306C500 350 640 380 560 430S300 500 330 560S200 620 150 660H1000C960 610 800 590 770 540"
            "S820 450 680 410S560 350 590 306Z"
        )
        self.path(river, stroke="#FF7A2E", width=60, opacity=0.12)
        self.path(river, stroke="#FF7A2E", width=28, opacity=0.25)
        self.path(river, self.linear([(0, "#FFF0B0"), (0.3, "#FFB04A"), (0.7, "#FF6A2E"), (1, "#C8301E")]))
        self.path(river, stroke="#FFE9A0", width=4)
        self.clip(river)
        self.ripples(310, 650, 130, "#FFF6D0", 0.7, 200, 950, 4)
        self.ripples(330, 650, 60, "#A82A1E", 0.5, 200, 950, 5)
        self.end()
        for side in (1, -1):  # bare trees, lit from below
            at = lambda x: x if side > 0 else W - x
            for x, y, size in ((96, 560, 1.55), (236, 470, 1), (330, 410, 0.62), (20, 470, 1.05)):
                rising = lambda u, v: f"{at(x + u * size):.0f} {y - v * size:.0f}"
                path = (
                    "M"
                    + rising(0, 0)
                    + "C"
                    + rising(6, 60)
                    + " "
                    + rising(-10, 110)
                    + " "
                    + rising(2, 170)
                    + "M"
                    + rising(0, 70)
                    + "L"
                    + rising(44, 130)
                    + "L"
                    + rising(52, 180)
                    + "M"
                    + rising(22, 100)
                    + "L"
                    + rising(66, 128)
                    + "M"
                    + rising(-3, 96)
                    + "L"
                    + rising(-40, 146)
                    + "L"
                    + rising(-38, 190)
                    + "M"
                    + rising(-22, 122)
                    + "L"
                    + rising(-60, 140)
                    + "M"
                    + rising(0, 130)
                    + "L"
                    + rising(24, 176)
                )
                self.path(path, stroke="#140A1E", width=12 * size)
                self.path(
                    path,
                    stroke="#FF8A3A",
                    width=2.4 * size,
                    opacity=0.6,
                    more=f'transform="translate({side * 3.4 * size:g} 0)"',
                )
                self.path(
                    "".join(
                        "M" + rising(self.random.uniform(-70, 74), self.random.uniform(120, 214)) + "h0"
                        for i in range(22)
                    ),
                    stroke=self.random.choice(("#FF8A3A", "#E8502E")),
                    width=13 * size,
                    opacity=0.85,
                )
                self.path(
                    "".join(
                        "M" + rising(self.random.uniform(-60, 64), self.random.uniform(130, 220)) + "h0"
                        for i in range(10)
                    ),
                    stroke="#FFD07A",
                    width=8 * size,
                    opacity=0.9,
                )
        for count, wide, colour, opacity in (
            (110, 3, "#FFD890", 0.9),
            (46, 6, "#FF9A3A", 0.8),
            (16, 14, "#FF6A2E", 0.28),
        ):
            self.spray(count, wide, colour, opacity, (0, 60, 1136, 620))
        self.night(0.46, 0.12)

    def quiet_festival(self):
        """Quiet Festival: the guests have gone, the moon stays."""
        self.sky("#0A1030", "#1E2A5A", "#6A2F5A", "#E87A3A", "#FFC88A", high=500)
        self.spray(110, 2.2, "#FFF0D0", 0.8, (0, 0, 1136, 250))
        self.halo(568, 210, 330, "#FFE0A0", 0.8)
        self.ellipse(568, 210, 128, fill="#FFF3D0")
        self.path("M500 170h0M600 250h0M620 170h0M540 270h0", stroke="#F2D09A", width=34, opacity=0.5)
        self.ellipse(568, 210, 150, fill="none", more='stroke="#FFE9B0" stroke-width="2" opacity=".6"')
        for side in (1, -1):
            at = lambda x: x if side > 0 else W - x
            for x, y, wide, colour in (
                (392, 400, 110, "#4A2450"),
                (282, 350, 130, "#381A42"),
                (150, 290, 180, "#241032"),
            ):
                self.path(f"M{at(x):g} 660V{y:g}H{at(x - wide):g}V660Z", colour)
                self.path(
                    f"M{at(x + 26):g} {y + 8:g}L{at(x - 10):g} {y - 54:g}H{at(x - wide + 10):g}"
                    f"L{at(x - wide - 26):g} {y + 8:g}Z",
                    mix(colour, "#E8502E", 0.42),
                )
                self.path(
                    "".join(
                        f"M{at(x + 26 - (wide + 52) * i / 6):g} {y + 8:g}"
                        f"L{at(x + 26 - (wide + 52) * (i + 1) / 6):g} {y + 8:g}"
                        f"L{at(x - 10 - (wide - 20) * (i + 1) / 6):g} {y - 54:g}"
                        f"L{at(x - 10 - (wide - 20) * i / 6):g} {y - 54:g}Z"
                        for i in range(0, 6, 2)
                    ),
                    "#FFE9C4",
                    0.5,
                )
                self.rect(min(at(x - 14), at(x - wide + 14)), y + 26, wide - 28, 58, "#120A22", 0.7, 6)
                self.path(
                    f"M{at(x + 8):g} {y + 96:g}H{at(x - wide - 8):g}", stroke=mix(colour, "#FFB070", 0.5), width=10
                )
        for rope in ([(-20, 100), (200, 190), (420, 130), (568, 96)], [(568, 96), (716, 130), (936, 190), (1156, 100)]):
            self.path(f"M{exact(rope[0])}" + smooth(rope), stroke="#120A22", width=2.6)
            flags = spline(rope, 5)
            for i, colour in enumerate(("#E8502E", "#FFE9C4", "#3FD0C0", "#FFC94A")):
                self.path("".join(f"M{x - 12:.0f} {y + 1:.0f}h24l-12 26z" for x, y in flags[i::4]), colour, 0.9)
        self.boards(506, "#8A4A4A", "#140A24", 568, 300, 0.3, 120)
        self.mist(450, 110, "#FFD8B0", 0.4)
        self.pool(568, 540, 360, 40, "#FFE9B0", 0.6)
        for x, y, size in ((250, 300, 26), (886, 300, 26), (60, 232, 32), (1076, 232, 32)):
            self.lamp(x, y, size, "#FFB84A", y - size - 26)
        self.path(
            "".join(
                f"M{int(self.random.uniform(40, 1100))} {int(self.random.uniform(540, 632))}"
                f"l{self.random.choice((-9, 9))} {self.random.choice((2, 5))}"
                for i in range(34)
            ),
            stroke="#FFC94A",
            width=5,
            opacity=0.6,
        )
        self.night(0.44, 0.12)
