"""Backdrops for the lobby that belong to no group."""

import math

from pen import lighter, mix, star
from scenery.light import W, deeper
from scenery.things import Things


class Lobbies(Things):
    # ============================================================ places: lobby backdrops
    def empty_stage(self):
        """The lights are up, the floor is swept, and the evening is yours."""
        self.sky("#0E0B24", "#2A1F52", "#5A3A6A", high=500)
        self.pool(568, 470, 620, 260, "#FFB87A", 0.55)
        self.folds(-20, 230, 6, 40, 520, "#3A2A6A", 0.6, 24)
        self.folds(906, 1160, 6, 40, 520, "#3A2A6A", 0.6, -24)
        self.rect(226, 70, 684, 420, self.linear([(0, "#1A1440"), (1, "#4A3068")]), 0.55)
        self.path("".join(f"M{x} 80V490" for x in range(262, 900, 38)), stroke="#8A6AA8", width=1.6, opacity=0.18)
        self.boards(500, "#D89A62", "#3A1E40", 568, 250, 0.32, 74)
        self.path("M-10 500H1146", stroke="#FFE0B0", width=3, opacity=0.7)
        self.pool(568, 556, 480, 60, "#FFF0D0", 0.65)
        for x, to_x in ((118, 250), (296, 380), (476, 520), (660, 616), (840, 756), (1018, 886)):
            self.beam(x, 92, to_x, 590, 13, 118, "#FFDCA8", 0.62)
        self.path("M-10 40H1146M-10 74H1146", stroke="#4A4478", width=8)
        self.path(
            "M-10 74" + "".join(f"L{x} {40 if i % 2 else 74}" for i, x in enumerate(range(24, 1180, 34), 1)),
            stroke="#3A3564",
            width=5,
        )
        self.path("M-10 37H1146", stroke="#8A84C0", width=2, opacity=0.7)
        for x, turn in ((118, 14), (296, 9), (476, 4), (660, -4), (840, -9), (1018, -14)):
            self.begin(f'transform="translate({x} 80) rotate({-turn})"')
            self.path("M-5 -8H5V8H-5Z", "#2A2550")
            self.path("M-17 6H17L22 40H-22Z", self.linear([(0, "#2A2550"), (1, "#5A54A0")], 0, 0, 1, 0))
            self.ellipse(0, 40, 22, 7, "#FFF6DC")
            self.end()
            self.halo(x, 118, 70, "#FFE0A8", 0.8)
        for x, y in ((430, 566), (706, 566), (568, 606)):
            self.path(f"M{x - 11} {y - 6}l22 12M{x + 10} {y - 6}l-20 12", stroke="#7FE6FF", width=6, opacity=0.8)
        self.begin('transform="translate(1010 520) rotate(9)"')
        self.path("M0 0L-14 -190", stroke="#8A5A34", width=8)
        self.path("M-30 0H32L40 40C20 34 -20 34 -38 40Z", "#E8B46A")
        self.path("M-18 6L-22 34M-4 6V34M12 6L16 34", stroke="#8A5A34", width=2.4)
        self.end()
        self.spray(60, 2.6, "#FFE9C4", 0.5, (60, 120, 1080, 560))
        self.vignette(0.45)

    def tour_bus(self):
        """Inside the tour bus at night: two windows, rain, town lights, a folded jacket."""
        self.sky("#1A1440", "#2A2058", "#1A1236")
        windows = []
        for x0, wide in ((52, 490), (594, 490)):
            path = (
                f"M{x0} 96C{x0} 74 {x0 + 8} 66 {x0 + 30} 66H{x0 + wide - 30}"
                f"C{x0 + wide - 8} 66 {x0 + wide} 74 {x0 + wide} 96V350"
                f"C{x0 + wide} 372 {x0 + wide - 8} 380 {x0 + wide - 30} 380H{x0 + 30}"
                f"C{x0 + 8} 380 {x0} 372 {x0} 350Z"
            )
            windows.append(path)
            self.clip(path)
            self.rect(
                x0, 60, wide, 330, self.linear([(0, "#0A1038"), (0.55, "#2A2A7A"), (0.85, "#8A3A86"), (1, "#E8788A")])
            )
            self.bokeh(
                16, ("#FFC86A", "#FF8AB8", "#7FE6FF", "#FFE9B0", "#9B7BFF"), 12, 34, 0.5, (x0, 200, x0 + wide, 370)
            )
            self.bokeh(16, ("#FFC86A", "#FFE9B0", "#7FE6FF", "#FF8AB8"), 4, 12, 0.8, (x0, 230, x0 + wide, 372))
            x = x0 - 10
            for high in (120, 170, 90, 200, 140, 110, 190, 100):
                self.rect(x, 390 - high, 62, high, "#141040", 0.8)
                self.path(
                    "".join(
                        f"M{x + 14 + window * 17} {row}h0"
                        for row in range(404 - high, 380, 22)
                        for window in range(3)
                        if self.random.random() < 0.5
                    ),
                    stroke=self.random.choice(("#FFD88A", "#FFB0D0")),
                    width=8,
                    opacity=0.75,
                )
                x += 66
            drops = trails = ""
            for i in range(46):
                u, v, size = self.random.uniform(x0, x0 + wide), self.random.uniform(70, 380), self.random.uniform(3, 8)
                drops += f"M{u:.0f} {v:.0f}h0"
                trails += (
                    f"M{u:.0f} {v:.0f}q{self.random.uniform(-3, 3):.0f} -{size * 3:.0f} "
                    f"{self.random.uniform(-5, 3):.0f} "
                    f"-{size * self.random.choice((3, 7, 12)):.0f}"
                )
            self.path(trails, stroke="#CFE0FF", width=2, opacity=0.35)
            self.path(drops, stroke="#EAF2FF", width=6.4, opacity=0.7)
            self.path(drops, stroke="#5A6AC0", width=2.4, opacity=0.8)
            self.path(f"M{x0 + 60} 390L{x0 + 220} 60H{x0 + 300}L{x0 + 140} 390Z", "#FFFFFF", 0.07)
            self.end()
        for path in windows:
            self.path(path, stroke="#0E0A26", width=16)
            self.path(path, stroke="#5A54A0", width=4)
        self.rect(-5, 0, 1146, 36, self.linear([(0, "#3A3070"), (1, "#221A4A")]))
        self.line("M-10 40H1146", "#FFC07A", 3.4)
        self.path("M0 412H1136", stroke="#5A54A0", width=6)
        self.rect(0, 415, W, 230, self.linear([(0, "#2A2258"), (1, "#120C2E")]))
        for x, colour in (
            (40, "#7A2A5A"),
            (318, "#7A2A5A"),
            (596, "#7A2A5A"),
            (874, "#7A2A5A"),
        ):  # seats, seen from the aisle
            self.path(
                f"M{x} 660V470C{x} 436 {x + 14} 430 {x + 40} 430H{x + 182}"
                f"C{x + 208} 430 {x + 222} 436 {x + 222} 470V660Z",
                self.linear([(0, lighter(colour, 0.22)), (0.5, colour), (1, deeper(colour, 0.6))]),
            )
            self.path(
                f"M{x + 14} 452C{x + 22} 440 {x + 30} 438 {x + 44} 438H{x + 178}"
                f"C{x + 192} 438 {x + 200} 440 {x + 208} 452",
                stroke="#FFB0C8",
                width=3,
                opacity=0.7,
            )
            self.path(
                f"M{x + 10} 520H{x + 212}M{x + 74} 660V476M{x + 148} 660V476",
                stroke=deeper(colour, 0.4),
                width=3,
                opacity=0.7,
            )
            self.rect(x + 52, 426, 118, 44, "#F5E6F0", 0.9, 14)
            self.path(f"M{x + 66} 436H{x + 156}", stroke="#FFFFFF", width=3, opacity=0.8)
        self.begin('transform="translate(974 548) rotate(-4)"')
        self.path(
            "M-96 -24C-60 -44 60 -44 96 -24L104 30C60 44 -60 44 -104 30Z", self.linear([(0, "#8FE3FF"), (1, "#2A6AB8")])
        )
        self.path("M-46 -36L-6 20L-34 24L-66 -30ZM46 -36L6 20L34 24L66 -30Z", "#EAF6FF", 0.95)
        self.path("M-34 -38C-16 -26 16 -26 34 -38L6 18H-6Z", "#1E4A8E")
        self.path(
            "M0 18V34M-100 10C-84 -2 -74 -2 -62 4M100 10C84 -2 74 -2 62 4", stroke="#0E3A6A", width=4, opacity=0.6
        )
        self.path("M-98 26C-50 38 50 38 98 26", stroke="#FFFFFF", width=4, opacity=0.5)
        self.path(star(70, 20, 11, 4.6), "#FFE9A0")
        self.end()
        self.quiet(0.34, 0.0)
        self.vignette(0.5)

    def night_observatory(self):
        """Nine telescopes on a snowy hill, one star."""
        self.sky("#04082A", "#121C66", "#2A5AA8", "#8AD0E0")
        self.spray(170, 2.2, opacity=0.8, box=(0, 0, 1136, 400))
        self.spray(26, 4.2, "#D8F0FF", 0.9, (0, 0, 1136, 330))
        self.aurora(
            [(-60, 330), (150, 270), (360, 340), (568, 280), (800, 345), (1000, 275), (1200, 340)], 250, "#4BE3C0", 0.8
        )
        self.aurora([(-60, 210), (200, 260), (440, 190), (700, 250), (940, 190), (1200, 250)], 170, "#B06BFF", 0.7, 2)
        self.aurora([(-60, 400), (260, 370), (568, 410), (880, 365), (1200, 405)], 130, "#35D0FF", 0.7, 1)
        self.glint(568, 92, 66, "#BFF0FF", 1)
        self.path(star(568, 92, 34, 7, 4, -45), "#FFFFFF", 0.8)
        self.peaks(
            [
                (-20, 480),
                (80, 420),
                (180, 474),
                (290, 412),
                (400, 480),
                (568, 452),
                (730, 482),
                (850, 414),
                (960, 474),
                (1060, 424),
                (1156, 476),
            ],
            "#2F5AA0",
            "#BFE6F6",
            "#1E3F80",
            560,
        )
        self.path(
            "M-20 660V560C160 470 360 500 568 486S980 470 1156 560V660Z",
            self.linear([(0, "#F6FCFF"), (0.35, "#BFDCF2"), (1, "#4A70B0")]),
        )
        self.path("M-20 660V606C200 560 380 600 568 586S980 556 1156 610V660Z", "#DCEEFA", 0.7)
        for i in range(9):
            step = i - 4
            x, size = 568 + step * 122 + (step > 0) * 8 - (step < 0) * 8, 0.62 + abs(step) * 0.17
            y = 536 + abs(step) * 12
            angle = math.degrees(math.atan2(92 - (y - 70 * size), 568 - x)) if step else -90
            self.path(
                f"M{x - 26 * size:.0f} {y + 6:.0f}L{x:.0f} {y - 62 * size:.0f}L{x + 26 * size:.0f} {y + 6:.0f}"
                f"M{x:.0f} {y - 62 * size:.0f}V{y:.0f}",
                stroke="#14204E",
                width=5.4 * size,
            )
            self.pool(x, y + 8, 44 * size, 7 * size, "#2A4A8E", 0.6)
            self.begin(f'transform="translate({x:.0f} {y - 66 * size:.0f}) rotate({angle:.1f}) scale({size:.2f})"')
            self.path("M-44 -10H6V10H-44Z", "#2A3A8A")
            self.path("M6 -14H62V14H6Z", self.linear([(0, "#F2F6FF"), (0.5, "#A8B8E8"), (1, "#4A5AA8")]))
            self.path("M62 -17V17M6 -14V14", stroke="#FFC94A", width=5)
            self.ellipse(0, 0, 7, fill="#FFC94A")
            self.end()
            end_x, end_y = x + 62 * size * math.cos(math.radians(angle)), y - 66 * size + 62 * size * math.sin(
                math.radians(angle)
            )
            self.path(
                f"M{end_x:.0f} {end_y:.0f}L568 92",
                stroke="#BFF0FF",
                width=1.8,
                opacity=0.34,
                more='stroke-dasharray="2 9"',
            )
        self.vignette(0.3)

    def stall(self, side, start, end, colour, awning):
        """A closed front that runs towards the end of the lane, below an awning of six stripes."""

        def at(x):
            return x if side > 0 else W - x

        def size(x):
            return (568 - x) / 568

        def front(start, end, top, foot):
            near, far = size(start), size(end)
            return (
                f"M{at(start):g} {420 + top * near:g}L{at(end):g} {420 + top * far:g}"
                f"L{at(end):g} {420 + foot * far:g}L{at(start):g} {420 + foot * near:g}Z"
            )

        self.path(front(start, end, -600, 130), self.linear([(0, colour), (1, mix(colour, "#FF5F93", 0.25))]))
        left, right = start + (end - start) * 0.08, start + (end - start) * 0.94
        near, far = size(left), size(right)
        self.path(front(left, right, -110, 122), "#170A38")
        shutter = "".join(
            f"M{at(left):g} {420 + y * near:.0f}L{at(right):g} {420 + y * far:.0f}" for y in range(-96, 120, 15)
        )
        self.path(shutter, stroke="#6A4AA8", width=round(3.2 * near, 1), opacity=0.8)
        edges = [left - 6 + (right - left + 12) * i / 6 for i in range(7)]
        for i, (one, other) in enumerate(zip(edges, edges[1:])):
            near, far = size(one), size(other)
            self.path(
                f"M{at(one):.1f} {420 - 168 * near:.1f}L{at(other):.1f} {420 - 168 * far:.1f}"
                f"L{at(other + 20 * far):.1f} {420 - 104 * far:.1f}"
                f"Q{at((one + other) / 2 + 20 * near):.1f} {420 - 84 * near:.1f} "
                f"{at(one + 20 * near):.1f} {420 - 104 * near:.1f}Z",
                (awning, "#FFF0E0")[i % 2],
            )

    def fruit_alley(self):
        """The stalls are closed; lemon, melon and cherry stay awake."""
        self.sky("#120A3C", "#4A1A80", "#C8408E", "#FFA08A", high=470)
        self.pool(568, 430, 300, 220, "#FFD0B0", 0.9)
        self.spray(50, 2.2, opacity=0.7, box=(380, 0, 760, 200))
        for side in (1, -1):
            self.stall(side, -20, 210, "#2A1058", "#FF5F93")
            self.stall(side, 210, 344, "#381668", "#C6F24A")
            self.stall(side, 344, 432, "#4A1F7A", "#FF5F93")
            self.stall(side, 432, 486, "#5F2A88", "#FF5F93")
        self.houses((70, 100, 60), 420, "#7A2A8E", ("#FFE27A",), 0.8, 486, 56)
        self.path("M-10 660L486 440H650L1146 660Z", self.linear([(0, "#C85A9A"), (0.4, "#4A1F78"), (1, "#140A34")]))
        self.path("M-10 640L486 436M1146 640L650 436", stroke="#FF9AC8", width=3, opacity=0.6)
        self.halo(190, 150, 130, "#FFE34A", 0.5)
        self.line(
            "M112 150C128 108 168 92 206 100C240 106 262 130 280 140C268 160 250 192 206 200"
            "C166 206 126 190 112 150M206 100V200M140 124L240 178M140 178L240 122",
            "#FFE34A",
            4.4,
        )
        self.halo(960, 150, 140, "#4BE39B", 0.5)
        self.line(
            "M860 110H1060C1058 184 1014 222 960 222S862 184 860 110ZM884 122C890 176 922 200 960 200"
            "S1030 176 1036 122",
            "#4BE39B",
            4.4,
        )
        self.path("M930 146v10M960 160v10M990 146v10M946 180v8M976 180v8", stroke="#FFD0DA", width=6)
        self.halo(380, 270, 80, "#FF4F6A", 0.5)
        self.line(
            "M362 290C350 276 334 280 332 294S346 316 360 308S370 296 362 290C366 260 384 240 410 232"
            "C396 250 394 268 400 286C388 278 374 286 376 300S396 318 408 308S412 288 400 286",
            "#FF5D7D",
            3.2,
        )
        self.line("M726 250H800M726 268H786M726 286H800", "#35D0FF", 3)
        for x, colour, size in (
            (190, "#FFE34A", 1.5),
            (950, "#4BE39B", 1.5),
            (392, "#FF5D7D", 0.9),
            (760, "#35D0FF", 0.9),
            (568, "#FFD0B0", 1.6),
        ):
            self.shimmer(x, 470 if 300 < x < 840 else 540, 640, 110 * size, colour, 0.6, 18)
        self.ripples(470, 640, 70, "#FFC8E0", 0.3, 200, 940)
        for x, y, size in ((70, 590, 1.2), (1066, 592, 1.2), (330, 506, 0.7), (806, 506, 0.7)):
            self.path(f"M{x - 52 * size:g} {y - 24 * size:g}h{104 * size:g}v{52 * size:g}h-{104 * size:g}z", "#8A4A3A")
            self.path(
                f"M{x - 52 * size:g} {y - 8 * size:g}h{104 * size:g}M{x - 52 * size:g} {y + 10 * size:g}"
                f"h{104 * size:g}",
                stroke="#3A1A34",
                width=4 * size,
            )
            self.path(
                "".join(
                    f"M{x + dx * size:.0f} {y - 30 * size - abs(dx) * -0.12 * size:.0f}h0" for dx in (-38, -13, 13, 38)
                )
                + f"M{x - 24 * size:.0f} {y - 46 * size:.0f}h0M{x + 22 * size:.0f} {y - 46 * size:.0f}h0",
                stroke=("#FFB02E", "#C6F24A")[x > 568],
                width=25 * size,
            )
        self.bulbs([(-10, 40), (280, 110), (568, 50), (856, 110), (1146, 40)], "#FFE9A0", 3, 10)
        self.vignette(0.4)

    def radio_booth(self):
        """On air: a small red room, a window to the dark theater."""
        self.sky("#2A0818", "#5A1028", "#3A0A20")
        self.path(
            "".join(
                f"M{x + (y // 32 % 2) * 30} {y}l26 16l-26 16l-26 -16z"
                for y in range(0, 450, 32)
                for x in range(0, 1160, 60)
                if not (236 < x < 880 and 60 < y < 390)
            ),
            "#8A1E3A",
            0.5,
        )
        self.pool(930, 260, 460, 380, "#FF7A5A", 0.6)
        self.rect(258, 84, 620, 312, "#120410", 1, 14)
        self.clip("M272 98H864V382H272Z")
        self.rect(270, 96, 600, 290, self.linear([(0, "#0C0620"), (1, "#3A1034")]))
        self.beam(568, 70, 568, 380, 20, 140, "#9AB0FF", 0.5)
        self.folds(260, 400, 4, 90, 330, "#5A1030", 0.5, 20)
        self.folds(736, 880, 4, 90, 330, "#5A1030", 0.5, -20)
        for j in range(3):
            self.path(
                "".join(
                    f"M{x + j % 2 * 26} 400v-{50 - j * 15 + 10}c0 -18 44 -18 44 0v40z" for x in range(250, 880, 52)
                ),
                ("#3A0A22", "#2A0618", "#1A0410")[j],
                more=f'transform="translate(0 {j * 12 - 14})"',
            )
        self.path("M300 384L470 96H540L370 384Z", "#FFFFFF", 0.07)
        self.end()
        self.rect(258, 84, 620, 312, "none", 1, 14, 'stroke="#8A2A3E" stroke-width="12"')
        self.rect(251, 77, 634, 326, "none", 1, 18, 'stroke="#FF9A8A" stroke-width="2" opacity=".6"')
        self.rect(476, 22, 184, 42, "#1A0410", 1, 10, 'stroke="#FF5D5D" stroke-width="3"')
        self.halo(568, 42, 150, "#FF5D5D", 0.6)
        self.path("M512 43h0M540 43h0M568 43h0M596 43h0M624 43h0", stroke="#FF8A7A", width=17)
        self.path("M512 43h0M540 43h0M568 43h0M596 43h0M624 43h0", stroke="#FFE9E0", width=8)
        self.rect(-5, 470, 1146, 175, self.linear([(0, "#8A3A34"), (0.1, "#5A1E28"), (1, "#1A0612")]))
        self.path("M-10 470H1146", stroke="#FFB08A", width=5)
        for x in (40, 300, 560):  # the desk: faders and lamps
            self.rect(x, 508, 236, 112, "#240A1A", 1, 10, 'stroke="#8A3A4A" stroke-width="2"')
            self.path("".join(f"M{x + 22 + i * 27} 524v58" for i in range(8)), stroke="#0C0210", width=6)
            self.path(
                "".join(f"M{x + 16 + i * 27} {534 + (i * 17 + x) % 40}h12" for i in range(8)),
                stroke="#F5E6F0",
                width=8,
            )
            for colour, first in (("#FF5D5D", 0), ("#FFC94A", 1), ("#4BE39B", 2)):
                self.path("".join(f"M{x + 22 + i * 27} 602h0" for i in range(first, 8, 3)), stroke=colour, width=8)
        self.path("M160 480V420L92 300L250 214", stroke="#120410", width=15)
        self.path("M160 480V420L92 300L250 214", stroke="#B8A8C8", width=7)
        self.ellipse(92, 300, 9, fill="#FF5D7D")
        self.ellipse(160, 420, 9, fill="#FF5D7D")
        self.begin('transform="translate(286 226) rotate(24)"')
        self.rect(-24, -50, 48, 96, self.linear([(0, "#F5F3FF"), (0.5, "#A898B8"), (1, "#4A3A5A")], 0, 0, 1, 0), 1, 24)
        self.path("M-22 -28H22M-23 -16H23M-23 -4H23M-23 8H23M-22 20H22", stroke="#2A1030", width=2.6, opacity=0.6)
        self.rect(-26, 26, 52, 9, "#FF5D7D", 1, 4)
        self.path("M-40 -30C-46 -10 -46 10 -40 30M40 -30C46 -10 46 10 40 30", stroke="#B8A8C8", width=5)
        self.end()
        self.path("M1000 470V330", stroke="#FFC94A", width=8)
        self.path("M964 470h72", stroke="#FFC94A", width=12)
        self.beam(1000, 330, 1000, 520, 60, 170, "#FFE0A0", 0.75)
        self.path("M930 336L962 250H1038L1070 336Z", self.linear([(0, "#FF9A5A"), (1, "#FFE9B0")]))
        self.halo(1000, 320, 210, "#FFC07A", 0.6)
        self.path("M928 337H1072", stroke="#FFF6DC", width=5)
        self.rect(840, 440, 74, 36, "#F5F3FF", 0.9, 4)
        self.path("M850 450h50M850 460h36", stroke="#8A2A4A", width=3)
        self.vignette(0.5)

    def letter_room(self):
        """A wall of drawers; some letters are still awake."""
        self.sky("#2A1F5A", "#4A3A8A", "#2F2A6E")
        self.pool(880, 330, 520, 380, "#FFC88A", 0.55)
        drawers = []
        for rack in range(6):
            for column in range(13):
                x, y = 14 + column * 86, 18 + rack * 74
                if 4 < column < 8 and 0 < rack < 5:
                    continue
                wood = mix("#8A5A6A", "#C88A6A", 0.2 + 0.5 * self.random.random())
                out = self.random.random() < 0.17
                self.rect(x, y, 80, 67, "#1E1646", 1, 5)
                if out:
                    self.path(f"M{x} {y + 46}l-5 14h90l-5 -14z", "#E0A878")
                    self.path(
                        f"M{x + 12} {y + 46}l{self.random.choice((4, 9))} -{self.random.choice((30, 24))}"
                        "l30 8l-6 26z",
                        "#FFF6E6",
                    )
                    self.path(f"M{x + 34} {y + 46}l14 -34l30 12l-10 22z", "#FFE3C0")
                    self.rect(x - 5, y + 58, 90, 30, mix(wood, "#FFD8A8", 0.3), 1, 4)
                    self.path(f"M{x + 33} {y + 74}h14", stroke="#FFE9A0", width=5)
                else:
                    self.rect(x + 2, y + 2, 76, 63, wood, 1, 4)
                    drawers.append((x, y))
        self.path("".join(f"M{x + 4} {y + 4}h72" for x, y in drawers), stroke="#FFE0C0", width=2, opacity=0.5)
        self.path("".join(f"M{x + 30} {y + 24}h20" for x, y in drawers), stroke="#FFF0DC", width=13, opacity=0.85)
        self.path("".join(f"M{x + 33} {y + 46}h14" for x, y in drawers), stroke="#FFD070", width=5)
        self.path("M444 388V190C444 120 692 120 692 190V388Z", "#1A1240")
        path = "M458 376V194C458 138 678 138 678 194V376Z"
        self.clip(path)
        self.rect(450, 120, 240, 260, self.linear([(0, "#0E1650"), (1, "#5C7AE8")]))
        self.spray(26, 3, opacity=0.9, box=(460, 150, 676, 330))
        self.halo(600, 226, 110, "#FFF3D0", 0.8)
        self.ellipse(600, 226, 36, fill="#FFF8E0")
        self.cloud(510, 340, 0.8)
        self.cloud(640, 366, 0.7, -1)
        self.end()
        self.path(path + "M568 150V376M458 262H678", stroke="#E0A878", width=7)
        self.beam(568, 200, 500, 560, 100, 210, "#9AB8FF", 0.22)
        self.rect(-5, 474, 1146, 170, self.linear([(0, "#E0A068"), (0.12, "#A8663E"), (1, "#2A1640")]))
        self.path("M-10 474H1146", stroke="#FFE0B0", width=5)
        self.path(
            "".join(
                f"M{int(self.random.uniform(-60, 1000))} {y}h{int(self.random.uniform(80, 300))}"
                for y in range(492, 636, 11)
            ),
            stroke="#5A2E34",
            width=2,
            opacity=0.4,
        )
        self.path("M930 486L972 366L886 268", stroke="#2A1A4A", width=14)
        self.path("M930 486L972 366L886 268", stroke="#5C8BFF", width=8)
        self.ellipse(972, 366, 10, fill="#FFE0B0")
        self.path("M886 490C886 470 974 470 974 490Z", "#5C8BFF")
        self.beam(860, 292, 760, 560, 40, 210, "#FFF0C0", 0.7)
        self.path("M912 254L880 232L806 290L880 322Z", "#5C8BFF")
        self.path("M880 322L806 290C802 312 858 336 880 322Z", "#FFFBE0")
        self.pool(760, 540, 260, 46, "#FFF0C8", 0.7)
        for x, y, size, turn in (
            (690, 536, 1.1, -8),
            (800, 570, 1.2, 10),
            (600, 584, 1, 16),
            (250, 540, 1.1, -12),
            (150, 590, 1.2, 8),
        ):
            self.letter(x, y, size, turn)
        self.plane(390, 560, 40, -16)
        self.path("M1040 520c0 -14 50 -14 50 0l-4 44h-42z", "#2F4AB8")
        self.path("M1052 512L1040 450M1066 510V440M1078 512L1094 456", stroke="#FFE9C4", width=5)
        self.vignette(0.3)

    def lantern_steps(self):
        """Stone steps up a hill, a small light on each."""
        self.sky("#0E0C30", "#3A1E56", "#A8484A", "#FFA860", high=470)
        self.spray(110, 2.2, "#FFE9B0", 0.8, (0, 0, 1136, 250))
        self.halo(568, 210, 360, "#FFC87A", 0.9)
        self.path(
            "M-20 660V330C120 250 280 300 400 236C470 200 520 190 568 190S666 200 736 236"
            "C856 300 1016 250 1156 330V660Z",
            self.linear([(0, "#5A2A4E"), (1, "#1A0E30")]),
        )
        self.path(
            "M476 196V92C476 24 660 24 660 92V196H628V100C628 62 508 62 508 100V196Z",
            self.linear([(0, "#8A4A5A"), (1, "#3A1A3E")]),
        )
        self.path("M508 196V100C508 62 628 62 628 100V196Z", "#FFE9B0", 0.75)
        self.path("M456 84C500 10 636 10 680 84", stroke="#C8503A", width=13)
        self.path("M458 78C502 4 634 4 678 78", stroke="#FFB070", width=3)
        self.lamp(568, 104, 18, "#FFB84A", 62)
        count = 15
        for i in range(count):  # far to near
            t = i / (count - 1)
            y = 196 + 444 * t**1.25
            next_y = 196 + 444 * ((i + 1) / (count - 1)) ** 1.25
            wide = 62 + 300 * t**1.15
            self.path(
                f"M{568 - wide:.0f} {y:.0f}H{568 + wide:.0f}L{568 + wide + 6 + 12 * t:.0f} {next_y:.0f}"
                f"H{568 - wide - 6 - 12 * t:.0f}Z",
                self.linear(
                    [
                        (0, mix("#E8A070", "#8A5A78", t)),
                        (0.4, mix("#8A4A5A", "#4A2A56", t)),
                        (1, mix("#5A2A4A", "#1E1034", t)),
                    ]
                ),
            )
            self.path(
                f"M{568 - wide:.0f} {y:.0f}H{568 + wide:.0f}",
                stroke="#FFD8A8",
                width=round(1 + 2.4 * t, 1),
                opacity=0.75,
            )
        for side in (1, -1):
            for x, y, size in ((330, 300, 0.8), (222, 330, 1.1), (100, 350, 1.5), (10, 400, 1.9)):
                self.path(
                    "".join(
                        f"M{568 + side * (568 - x - dx * size):.0f} {y + dy * size:.0f}h0"
                        for dx, dy in ((-40, 20), (40, 20), (0, -26), (-26, -6), (28, -8), (0, 16))
                    ),
                    stroke=mix("#2A1E4A", "#4A2450", 0.5 - size * 0.2),
                    width=64 * size,
                )
                self.path(
                    "".join(
                        f"M{568 + side * (568 - x - dx * size):.0f} {y + dy * size:.0f}h0"
                        for dx, dy in ((-30, -2), (6, -34), (30, 0))
                    ),
                    stroke="#B04A5A",
                    width=30 * size,
                    opacity=0.22,
                )
        for i in range(13):
            t = i / 12
            y = 200 + 420 * t**1.25
            wide = 62 + 300 * ((y - 196) / 444) ** 0.92 + 20 + 20 * t
            side = 1 if i % 2 else -1
            size = 0.34 + 1.1 * t
            x = 568 + side * wide
            self.halo(x, y, 62 * size, "#FFB84A", 0.75)
            self.path(
                f"M{x - 11 * size:.1f} {y - 26 * size:.1f}h{22 * size:.1f}l{4 * size:.1f} {32 * size:.1f}"
                f"h{-30 * size:.1f}z",
                self.linear([(0, "#FF8A4A"), (0.5, "#FFF3C0"), (1, "#FFB04A")]),
            )
            self.path(
                f"M{x - 13 * size:.1f} {y - 27 * size:.1f}h{26 * size:.1f}"
                f"M{x - 17 * size:.1f} {y + 7 * size:.1f}h{34 * size:.1f}",
                stroke="#3A1420",
                width=4 * size,
            )
        self.spray(46, 3.2, "#FFE0A0", 0.8, (0, 240, 1136, 620))
        self.vignette(0.42)
