"""Where the live themes are played."""

import math

from pen import exact, lighter, mix, moved, rounded, smooth, spline, star
from scenery.light import H, NIGHT, W
from scenery.things import Things


class LiveThemes(Things):
    # ============================================================ places: live themes
    def northern_stage(self):
        """Green light drifts behind the singers while their breath turns to clouds."""
        self.sky("#020B22", "#05283F", "#0C5A66", "#4FB8A8", "#BFF3DC", high=480)
        self.spray(120, 2.2, opacity=0.8, box=(0, 0, 1136, 320))
        self.spray(24, 4.2, "#D8FFF2", 0.9, (0, 0, 1136, 240))
        self.aurora(
            [
                (-60, 330),
                (90, 250),
                (250, 310),
                (430, 230),
                (600, 290),
                (760, 215),
                (900, 300),
                (1050, 235),
                (1200, 320),
            ],
            290,
            "#2FE0A8",
            0.95,
        )
        self.aurora(
            [(-60, 190), (120, 250), (330, 170), (560, 210), (800, 150), (1000, 225), (1200, 160)],
            150,
            "#7A6BFF",
            0.6,
            3,
        )
        self.peaks(
            [
                (-20, 430),
                (70, 350),
                (170, 412),
                (260, 330),
                (372, 424),
                (470, 386),
                (568, 430),
                (680, 380),
                (790, 426),
                (900, 322),
                (1010, 416),
                (1084, 356),
                (1156, 424),
            ],
            "#1F6A80",
            "#BFF3E4",
            "#124458",
            500,
        )
        self.mist(380, 110, "#CFFFEF", 0.4)
        self.pines(
            [
                (18, 500, 130),
                (74, 508, 96),
                (124, 500, 70),
                (176, 504, 50),
                (1120, 504, 140),
                (1066, 508, 100),
                (1014, 502, 74),
                (958, 504, 52),
            ],
            "#062A38",
        )
        self.sky("#BFEFE8", "#5FB0B8", "#0E3A52", y=486, high=154)
        self.path("M-20 486H1156V494C800 510 336 510 -20 494Z", "#F2FFFB")
        self.path("M-60 660C-60 560 250 528 568 528S1196 560 1196 660Z", "#08263A")
        self.path(
            "M-60 648C-60 552 250 520 568 520S1196 552 1196 648Z",
            self.linear([(0, "#E6FFF8"), (0.16, "#7FCFC8"), (1, "#155066")]),
        )
        self.line("M-60 648C-60 552 250 520 568 520S1196 552 1196 648", "#4BE3C0", 4)
        for x, size in ((70, 1), (250, 0.7), (886, 0.7), (1066, 1)):
            side = 1 if x < 568 else -1
            y = 560 if size == 1 else 534
            self.beam(x, y - 40 * size, x + side * 150, -60, 9 * size, 80, "#BFFFE9", 0.55)
            self.path(
                f"M{x - 11 * size:g} {y - 46 * size:g}l{5 * size:g} {46 * size:g}h{12 * size:g}"
                f"l{5 * size:g} {-46 * size:g}z",
                "#0A2C40",
            )
            self.ellipse(x, y - 46 * size, 12 * size, 5 * size, "#F2FFFB")
            self.halo(x, y - 46 * size, 44 * size, "#9BFFE0", 0.7)
        for x, y, size in (
            (330, 380, 60),
            (404, 356, 40),
            (800, 372, 58),
            (742, 350, 38),
            (60, 440, 70),
            (1090, 430, 76),
        ):
            self.pool(x, y, size * 1.7, size, "#FFFFFF", 0.3)

    def drifting_ice(self):
        """The stage floats away, and everyone sings on."""
        self.sky("#0C0A36", "#2C1F7A", "#7A4AC8", "#FF9AC8", "#FFD8C8", high=400)
        self.spray(90, 2.2, opacity=0.8, box=(0, 0, 1136, 260))
        self.spray(16, 4.4, "#F0DCFF", 0.9, (0, 0, 1136, 200))
        self.halo(820, 300, 300, "#FFD0E0", 0.8)
        self.ellipse(820, 300, 44, fill="#FFF3EC")
        for y, colour, opacity in ((150, "#FF9AD0", 0.35), (216, "#B08AFF", 0.4), (268, "#FFC0D0", 0.4)):
            self.path(
                f"M-20 {y}C160 {y - 26} 240 {y + 10} 420 {y - 4}"
                f"S760 {y - 34} 1156 {y - 10}L1156 {y - 2}"
                f"C760 {y - 18} 600 {y + 12} 420 {y + 8}S120 {y + 6} -20 {y + 12}Z",
                colour,
                opacity,
            )
        self.peaks(
            [(-20, 388), (60, 352), (150, 386), (240, 362), (330, 392), (470, 376), (600, 394), (1156, 396)],
            "#8A6AD0",
            "#FFC8DC",
            "#6A4AB8",
            410,
        )
        self.path("".join(f"M{x} 389h0" for x in (118, 132, 150, 176, 190, 214, 262, 280)), stroke="#FFE9A0", width=5)
        self.sky("#FFB8CC", "#9A6AD8", "#3A2A96", "#150F4A", y=394, high=246)
        self.ripples(398, 630, 150, "#FFE3F0", 0.4)
        self.shimmer(820, 400, 640, 150, "#FFF3EC", 0.75, 34)
        for x, y, size, side in (
            (70, 440, 1.5, 1),
            (1080, 452, 1.7, -1),
            (300, 430, 0.8, -1),
            (950, 424, 0.6, 1),
            (500, 420, 0.5, 1),
        ):  # icebergs
            placed = lambda u, v: (x + side * u * size, y + v * size)
            self.path(
                moved("M -70 8 L -52 -40 L -30 -62 L -8 -96 L 16 -70 L 30 -76 L 62 -20 L 78 8 Z", placed), "#C8C0FF"
            )
            self.path(moved("M -8 -96 L 16 -70 L 8 8 L -70 8 L -52 -40 L -30 -62 Z", placed), "#F6F0FF")
            self.path(moved("M -8 -96 L -30 -62 L -22 8 L 8 8 Z", placed), "#FFD0E4", 0.7)
            self.path(moved("M 30 -76 L 62 -20 L 40 8 L 78 8 Z", placed), "#7A6AD8", 0.7)
            self.path(moved("M -70 8 L 78 8 L 50 34 L -44 34 Z", placed), "#E8DCFF", 0.28)
        self.path("M-40 660L30 592L190 566L420 556L700 560L930 552L1090 580L1180 660Z", "#8A7AE0")
        self.path(
            "M-40 640L30 576L190 550L420 540L700 544L930 536L1090 564L1180 640Z",
            self.linear([(0, "#FFFFFF"), (0.5, "#D8CCFF"), (1, "#8F7AE0")]),
        )
        self.path("M190 550L260 640H120ZM700 544L640 640H820ZM930 536L1000 640H1090Z", "#FFFFFF", 0.3)
        self.line("M30 576L190 550L420 540L700 544L930 536L1090 564", "#B06BFF", 3.4)
        self.spray(18, 7, "#FFFFFF", 0.9, (60, 540, 1080, 560))
        for x, y in ((-6, 470), (1142, 470)):
            self.beam(x, y, 568, 60, 8, 70, "#E8D0FF", 0.35)

    def nine_lights(self):
        """One star lights up for every line they sing."""
        self.sky("#01061E", "#061A4A", "#0E4A8E", "#35A8D8", "#BFF0FF", high=470)
        self.spray(150, 2, opacity=0.7, box=(0, 0, 1136, 340))
        self.spray(30, 3.6, "#CFF3FF", 0.8, (0, 0, 1136, 300))
        self.aurora(
            [(-60, 280), (160, 350), (360, 290), (568, 360), (780, 290), (980, 345), (1200, 270)], 170, "#2A7AE8", 0.7
        )
        lights = [(58, 236), (164, 150), (286, 92), (424, 56), (568, 44), (712, 56), (850, 92), (972, 150), (1078, 236)]
        self.path("M" + "L".join(exact(point) for point in lights), stroke="#BFF0FF", width=1.6, opacity=0.45)
        for i, (x, y) in enumerate(lights):
            size = (1, 0.9, 0.95, 0.8, 0.7, 0.8, 0.95, 0.9, 1)[i]
            self.rect(
                x - 20 * size, y, 40 * size, 470 - y, self.linear([(0, "#9BEBFF", 0.5 * size), (1, "#35D0FF", 0)])
            )
            self.rect(
                x - 5 * size, y, 10 * size, 470 - y, self.linear([(0, "#FFFFFF", 0.8 * size), (1, "#BFF0FF", 0.05)])
            )
            self.glint(x, y, 30 * size, "#7FE6FF", 0.9)
        self.peaks(
            [
                (-20, 440),
                (80, 372),
                (190, 436),
                (300, 386),
                (420, 440),
                (568, 410),
                (700, 442),
                (830, 384),
                (940, 436),
                (1060, 366),
                (1156, 430),
            ],
            "#2A6AB0",
            "#D8F6FF",
            "#184A8A",
            480,
        )
        self.mist(400, 100, "#DFF8FF", 0.45)
        self.sky("#D8F6FF", "#6ABCE0", "#1A4A8E", "#08163E", y=466, high=174)
        for x, y in lights:
            self.shimmer(x + (x - 568) * 0.06, 474, 640, 30, "#FFFFFF", 0.55, 13)
        self.path("M-20 660V600C200 560 420 610 568 590S940 556 1156 604V660Z", "#E9FAFF", 0.95)
        self.path("M-20 660V626C200 590 420 640 568 616S940 586 1156 632V660Z", "#8FC8E8", 0.8)
        self.pines([(30, 606, 120), (90, 596, 84), (1112, 610, 130), (1046, 594, 90)], "#0B2A5A")

    def neon_rain(self):
        """Pink drops fall upward whenever the chorus begins."""
        self.sky("#0D0730", "#3A1470", "#A8247E", "#FF6FA8", high=470)
        self.pool(568, 420, 520, 260, "#FF9AC8", 0.7)
        self.houses(
            (230, 170, 250, 140, 190, 110, 90, 100, 130, 180, 150, 240, 180, 220),
            470,
            "#5A1F86",
            ("#FF8AC0", "#7FE6FF", "#FFD84A"),
            0.5,
        )
        self.mist(330, 160, "#FF8AC8", 0.4)
        for side in (1, -1):  # two house fronts with their signs
            at = lambda x: x if side > 0 else W - x
            self.path(
                f"M{at(-10):g} -10L{at(236):g} -10L{at(236):g} 130L{at(236):g} 470L{at(150):g} 660L{at(-10):g} 660Z",
                "#1A0B40",
            )
            self.path(f"M{at(236):g} -10L{at(300):g} -10L{at(300):g} 470L{at(236):g} 500Z", "#2E1258")
            self.path(
                "".join(f"M{at(254):g} {y:g}h0M{at(282):g} {y:g}h0" for y in range(30, 460, 40)),
                stroke="#FFD84A",
                width=10,
                opacity=0.55,
            )
            self.path(
                "".join(f"M{at(-10):g} {y:g}H{at(236):g}" for y in range(18, 470, 18)),
                stroke="#3A1C6A",
                width=2,
                opacity=0.6,
            )
            self.path(f"M{at(30):g} 470V412H{at(110):g}V470M{at(136):g} 470V424H{at(210):g}V470", "#5A1F86")
            self.path(f"M{at(14):g} 410Q{at(70):g} 392 {at(126):g} 410V420H{at(14):g}Z", "#FF4F9A")
        self.line(
            "M60 92C96 92 108 130 84 152C62 172 24 160 22 128C20 104 40 92 60 92M60 92C56 76 66 64 84 64", "#C6F24A", 4
        )
        self.line("M124 60H206V140H124ZM138 76H192M138 92H180M138 108H192M138 124H170", "#35D0FF", 3)
        self.line("M40 230L64 206L88 230V300H40ZM110 214H212M110 236H190M110 258H204", "#FF4F9A", 4)
        self.line("M24 372H200L216 388L200 404H24Z", "#FFC94A", 4)
        self.line(
            "M1076 70C1040 92 1040 148 1076 170C1112 148 1112 92 1076 70ZM1076 70V170M1048 120H1104", "#FF4F9A", 4
        )
        self.line("M940 64H1012V150H940ZM976 64V150M940 107H1012", "#C6F24A", 3)
        self.line(
            "M930 220C954 196 984 196 1008 220S1062 244 1086 220M930 246C954 222 984 222 1008 246S1062 270 1086 246",
            "#35D0FF",
            4,
        )
        self.line("M1112 330H946L930 346L946 362H1112", "#FFC94A", 4)
        self.sky("#8A2A86", "#3A1468", "#0D0730", y=466, high=174)
        for x, colour in (
            (60, "#C6F24A"),
            (160, "#35D0FF"),
            (110, "#FF4F9A"),
            (250, "#FFC94A"),
            (1070, "#FF4F9A"),
            (980, "#C6F24A"),
            (1020, "#35D0FF"),
            (900, "#FFC94A"),
            (470, "#FF9AC8"),
            (660, "#FF9AC8"),
        ):
            self.shimmer(x, 476, 640, 74, colour, 0.65, 18)
        self.ripples(474, 640, 60, "#FFC0E0", 0.3)
        path = ""
        drops = ""
        for i in range(74):  # drops: round above, pointed below
            x, y = self.random.uniform(0, W), self.random.uniform(0, 620)
            size = self.random.choice((3, 4, 6, 8))
            path += (
                f"M{x:.0f} {y:.0f}c-{size * 0.6:g} -{size:g} -{size:g} -{size * 2.4:g} 0 -{size * 2.6:g}"
                f"s{size:g} {size * 1.6:g} 0 {size * 2.6:g}z"
            )
            drops += f"M{x:.0f} {y + 3:.0f}v{size * 5:.0f}"
        self.path(drops, stroke="#FF8AC8", width=1.8, opacity=0.55)
        self.path(path, "#FFD0E8", 0.95)

    def rooftop_picnic(self):
        """Lemonade, a small speaker and the best view in town."""
        self.sky("#3A2A8A", "#A84A9A", "#FF8A7A", "#FFC86A", "#FFF0B0", high=480)
        self.halo(300, 392, 360, "#FFF3B0", 0.9)
        self.ellipse(300, 392, 54, fill="#FFFCE0")
        self.spray(40, 2.4, opacity=0.8, box=(0, 0, 1136, 130))
        for y, x, wide, colour in (
            (120, 160, 300, "#FFB0A0"),
            (176, 700, 380, "#FFC0A0"),
            (236, 60, 260, "#FFE0A8"),
            (262, 860, 320, "#FFE0A8"),
            (96, 900, 200, "#D88ACA"),
        ):
            self.path(
                f"M{x} {y}h{wide}c20 0 20 -16 0 -16h-{int(wide * 0.4)}c-10 -18 -60 -18 -70 0"
                f"h-{int(wide * 0.45)}c-24 0 -24 16 0 16z",
                colour,
                0.6,
            )
        self.houses(
            (90, 130, 70, 150, 110, 60, 50, 60, 100, 140, 90, 160, 120, 140),
            470,
            "#C85A8A",
            ("#FFF0B0",),
            0.7,
            chance=0.25,
        )
        self.houses(
            (150, 90, 170, 120, 60, 36, 26, 30, 50, 110, 170, 100, 190, 130),
            500,
            "#6A2A7A",
            ("#FFE27A", "#FFB08A"),
            0.85,
            -40,
        )
        self.path("M120 410V372L150 352L180 372V410M112 380H188", stroke="#3A1A5A", width=6)
        self.path("M116 376h68v-30h-68z", "#3A1A5A")
        self.rect(-5, 492, 1146, 150, self.linear([(0, "#4A2A7A"), (1, "#1E1246")]))
        self.rect(-5, 484, 1146, 12, "#FFB07A")
        self.path("".join(f"M{x} 496V532" for x in range(14, 1136, 36)), stroke="#8A4A8A", width=4, opacity=0.7)
        self.path("M-5 532H1141", stroke="#8A4A8A", width=5)
        self.bulbs([(-10, 70), (250, 170), (568, 84), (886, 170), (1146, 70)], "#FFE9A0", 3, 12)
        for x, size in ((60, 1.35), (1070, 1.45), (930, 0.95), (208, 0.9)):
            self.path(f"M{x:g} 560V{560 - 110 * size:g}", stroke="#5A2A3A", width=10)
            self.path(
                "".join(
                    f"M{x + u * size:.0f} {440 + (1.2 - size) * 70 + v * size:.0f}h0"
                    for u, v in ((-36, 10), (36, 10), (0, -34), (-24, -16), (26, -18), (0, 12))
                ),
                stroke="#2F8A4A",
                width=60 * size,
            )
            self.path(
                "".join(
                    f"M{x + u * size:.0f} {432 + (1.2 - size) * 70 + v * size:.0f}h0"
                    for u, v in ((-30, 2), (10, -28), (28, 12))
                ),
                stroke="#6AC85A",
                width=26 * size,
                opacity=0.7,
            )
            self.path(
                "".join(
                    f"M{x + u * size:.0f} {446 + (1.2 - size) * 70 + v * size:.0f}h0"
                    for u, v in ((-40, 4), (8, -44), (30, 8), (-8, 18), (44, -20))
                ),
                stroke="#FFE03A",
                width=18 * size,
            )
            self.path(
                f"M{x - 24 * size:g} 604L{x - 32 * size:g} 548H{x + 32 * size:g}L{x + 24 * size:g} 604Z", "#FF6F5A"
            )
            self.path(f"M{x - 33 * size:g} 548H{x + 33 * size:g}", stroke="#FFB08A", width=8)
        self.path("M300 660L380 566H760L840 660Z", "#FFF3DC")
        self.path(
            "M340 612H800M318 640H820M420 566L352 660M500 566L462 660M580 566V660M660 566L690 660M730 566L800 660",
            stroke="#FF5F93",
            width=11,
            opacity=0.75,
        )
        self.path("M404 590v-34c0 -12 34 -12 34 0v34z", "#FFF7B0", 0.9)
        self.path("M438 564c16 0 16 18 0 18M400 552h42", stroke="#FFFFFF", width=4)
        self.rect(684, 544, 70, 44, "#3A2A8A", 1, 10)
        self.ellipse(704, 566, 13, fill="#C6F24A")
        self.ellipse(736, 566, 13, fill="#C6F24A")
        self.ellipse(704, 566, 5, fill="#3A2A8A")
        self.ellipse(736, 566, 5, fill="#3A2A8A")

    def curtain_rise(self):
        """The curtain opens a hand's width, and someone looks right at you."""
        self.rect(0, 0, W, H, "#16040F")
        self.rect(700, 0, 420, 560, self.linear([(0, "#FF9AA8"), (0.5, "#FFF0E6"), (1, "#FFC8A8")]))
        self.folds(-20, 800, 15, -10, 560, "#B01E44", 0.5, -40)
        self.folds(1020, 1180, 3, -10, 560, "#B01E44", 0.6, 20)
        self.line("M800 -10C806 180 824 360 840 560", "#FF8A9A", 3, 0.9)
        self.line("M1020 -10C1016 190 1006 380 1000 560", "#FF8A9A", 3, 0.9)
        self.path(
            "".join(f"M{x} -20C{x + 20} 96 {x + 120} 96 {x + 142} -20Z" for x in range(-30, 1136, 138)),
            self.linear([(0, "#5A0E28"), (0.8, "#C8324E"), (1, "#FF8A90")]),
        )
        self.path(
            "".join(f"M{x} -20C{x + 20} 96 {x + 120} 96 {x + 142} -20" for x in range(-30, 1136, 138)),
            stroke="#FFC94A",
            width=4.4,
            opacity=0.85,
        )
        self.boards(552, "#7A2434", "#1A0612", 568, 300, 0.4)
        self.path("M838 552L1002 552L1240 660L520 660Z", self.linear([(0, "#FFF0DC", 0.95), (1, "#FFB08A", 0.25)]))
        self.path("M-10 552H1146", stroke="#FFB0A0", width=3, opacity=0.6)
        self.pool(900, 556, 330, 60, "#FFD0B8", 0.6)
        self.spray(60, 3, "#FFE9DC", 0.7, (780, 60, 1060, 540))
        self.spray(20, 2.4, "#FF9AA8", 0.5, (0, 200, 780, 540))
        for i in range(9):
            y = self.random.uniform(130, 500)
            self.rect(
                self.random.choice((0, 60, 180, 600, 660, 1040)),
                y,
                self.random.uniform(40, 150),
                self.random.choice((3, 5, 8)),
                self.random.choice(("#FF5D7D", "#6FA8FF", "#FFFFFF")),
                0.5,
            )

    def between_channels(self):
        """The picture flickers, but the wink gets through."""
        self.sky("#0A0A2A", "#1C1E5A", "#3A2A7A", "#6A2A6A")
        self.pool(568, 300, 640, 360, "#6FA8FF", 0.5)
        for y in range(40, 560, 92):  # more of them further back, asleep
            for x in range(330, 800, 96):
                self.rect(x + (y // 92 % 2) * 20, y, 84, 76, "#1A1848", 0.8, 9)
                self.rect(
                    x + 7 + (y // 92 % 2) * 20,
                    y + 7,
                    58,
                    62,
                    self.random.choice(("#2E3A8A", "#3A2F86", "#4A2A78", "#26306E")),
                    0.9,
                    7,
                )

        def screen(x, y, wide, high, kind):
            self.rect(x, y, wide, high, self.linear([(0, "#3A3560"), (1, "#17132E")]), 1, 14)
            left, top, screen_wide, screen_high = x + 10, y + 10, wide - 38, high - 20
            colour = ("#6FA8FF", "#FF5D7D", "#F5F3FF", "#9B7BFF")[kind % 4]
            self.halo(left + screen_wide / 2, top + screen_high / 2, wide * 0.8, colour, 0.35)
            self.rect(
                left,
                top,
                screen_wide,
                screen_high,
                self.linear([(0, lighter(colour, 0.5)), (1, mix(colour, "#2A1A6A", 0.35))]),
                1,
                12,
            )
            path = f"M{left + 4:g} {top + 4:g}h{screen_wide - 8:g}v{screen_high - 8:g}h-{screen_wide - 8:g}z"
            self.clip(path)
            if kind % 4 == 0:
                self.path(
                    "".join(
                        f"M{left + self.random.uniform(0, screen_wide):.0f} "
                        f"{top + self.random.uniform(0, screen_high):.0f}h{self.random.uniform(3, 20):.0f}"
                        for i in range(36)
                    ),
                    stroke="#FFFFFF",
                    width=3.4,
                    opacity=0.75,
                )
            if kind % 4 == 1:
                self.path(
                    f"M{left:g} {top + screen_high / 2:g}"
                    f"C{left + screen_wide * 0.2:g} {top:g} {left + screen_wide * 0.3:g} {top:g} "
                    f"{left + screen_wide / 2:g} {top + screen_high / 2:g}"
                    f"S{left + screen_wide * 0.8:g} {top + screen_high:g} {left + screen_wide:g} "
                    f"{top + screen_high / 2:g}",
                    stroke="#FFE3E9",
                    width=6,
                )
            if kind % 4 == 2:
                for i in range(6):
                    self.rect(
                        left + i * screen_wide / 6,
                        top,
                        screen_wide / 6 + 1,
                        screen_high,
                        ("#FF5D7D", "#FFC94A", "#4BE39B", "#35D0FF", "#9B7BFF", "#F5F3FF")[i],
                        0.8,
                    )
            if kind % 4 == 3:
                self.ellipse(
                    left + screen_wide / 2,
                    top + screen_high / 2,
                    screen_high * 0.34,
                    fill="none",
                    more='stroke="#FFFFFF" stroke-width="5"',
                )
                self.ellipse(
                    left + screen_wide / 2, top + screen_high / 2, screen_high * 0.16, fill="#FFFFFF", opacity=0.8
                )
            self.path(
                "".join(f"M{left:g} {row:g}h{screen_wide:g}" for row in range(int(top) + 3, int(top + screen_high), 7)),
                stroke=NIGHT,
                width=2,
                opacity=0.22,
            )
            self.end()
            self.ellipse(x + wide - 15, y + 26, 6.5, fill="#FFC94A")
            self.ellipse(x + wide - 15, y + 48, 6.5, fill="#8A84C0")
            self.path(
                f"M{x + wide - 20:g} {y + high - 34:g}h10M{x + wide - 20:g} {y + high - 26:g}h10"
                f"M{x + wide - 20:g} {y + high - 18:g}h10",
                stroke="#8A84C0",
                width=2.4,
            )

        for i, place in enumerate(
            (
                (-40, 30, 196, 140),
                (164, 8, 170, 118),
                (-20, 178, 160, 116),
                (148, 134, 190, 148),
                (-50, 302, 210, 150),
                (168, 290, 156, 112),
                (-16, 460, 170, 122),
                (162, 410, 196, 142),
                (980, 20, 196, 140),
                (800, 12, 172, 120),
                (996, 168, 160, 116),
                (796, 140, 192, 142),
                (976, 292, 210, 150),
                (812, 290, 156, 112),
                (982, 450, 190, 130),
                (780, 410, 194, 142),
            )
        ):
            screen(*place, (i * 3 + i // 4) % 4)
        self.boards(560, "#2A2058", "#0A0820", 568, 330, 0.4, 100)
        self.path("M-10 560H1146", stroke="#6FA8FF", width=3, opacity=0.6)
        for x, colour in ((80, "#6FA8FF"), (260, "#FF5D7D"), (880, "#9B7BFF"), (1060, "#6FA8FF")):
            self.pool(x, 596, 190, 30, colour, 0.5)
        for i in range(20):
            self.rect(
                self.random.choice((-20, 60, 240, 300, 700, 790, 960)),
                self.random.uniform(20, 540),
                self.random.uniform(60, 210),
                self.random.choice((3, 5, 9, 13)),
                self.random.choice(("#FF5D7D", "#6FA8FF", "#FFFFFF")),
                round(self.random.uniform(0.35, 0.75), 2),
            )

    def letters_in_flight(self):
        """Paper planes circle the group and always find their way back."""
        self.sky("#2A3AA0", "#7A7AE0", "#FFA88A", "#FFD8A0", "#FFF3D8")
        self.halo(568, 430, 480, "#FFF6DC", 0.9)
        self.ellipse(568, 430, 60, fill="#FFFDF0", opacity=0.9)
        self.spray(50, 2.4, opacity=0.8, box=(0, 0, 1136, 170))
        for x, y, size, side in (
            (120, 110, 1.7, 1),
            (330, 60, 0.9, -1),
            (1030, 130, 1.9, -1),
            (800, 70, 1, 1),
            (260, 290, 1.1, -1),
            (890, 300, 1.2, 1),
            (40, 400, 1.5, 1),
            (1110, 420, 1.6, -1),
        ):
            self.cloud(x, y, size, side)
        for path in (
            "M-10 250C120 170 330 150 420 230S330 360 210 300S120 130 300 110S560 120 690 70S1000 40 1150 90",
            "M1150 250C1010 330 820 330 760 250S850 110 960 170S1010 330 880 380S560 360 420 420S120 500 -10 470",
        ):
            self.path(path, stroke="#FFFFFF", width=4.4, more='stroke-dasharray="1 15"', opacity=0.95)
        for x, y, size, turn in (
            (424, 246, 34, 76),
            (206, 298, 30, 200),
            (300, 110, 38, -6),
            (690, 70, 30, -14),
            (758, 236, 34, -98),
            (962, 172, 42, 40),
            (880, 380, 36, 160),
            (1090, 262, 30, 150),
            (120, 208, 30, -28),
            (420, 420, 26, 170),
        ):
            self.plane(x, y, size, turn)
        for x, y, size, turn in (
            (60, 250, 1.1, -16),
            (384, 330, 0.7, 14),
            (1066, 330, 1.15, 12),
            (820, 190, 0.7, -20),
            (160, 430, 0.8, 20),
            (980, 470, 0.8, -14),
        ):
            self.letter(x, y, size, turn)
        for j, (y, base, lit, shade) in enumerate(
            (
                (500, "#B0A0F0", "#D0C4FF", "#8A7AD8"),
                (560, "#FF9A6A", "#FFC49A", "#E8703F"),
                (612, "#3F55C8", "#5C78F0", "#2A3A9A"),
            )
        ):
            ridge = [
                (x, y - 60 * (0.5 + 0.5 * math.sin(x / 130 + j * 2.2)) * (1 if i % 2 else 0.55))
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

    def desk_lamp_sky(self):
        """Three friends, one lamp and a sky cut out of cardboard."""
        self.sky("#0C1450", "#1F2F96", "#3A55D0", "#5C7AE8")
        self.pool(250, 180, 620, 460, "#FFE0A0", 0.55)
        for j, (y, colour) in enumerate(
            ((150, "#16216E"), (110, "#1F2F8E"), (72, "#2A3EB0"))
        ):  # layers of cardboard, scalloped
            self.path(
                "M-20 -20"
                + "".join(
                    (f"V{y}Q{x + 46} {y + 54} {x + 92} {y}" if x < 0 else f"Q{x + 46} {y + 54} {x + 92} {y}")
                    for x in range(-20 - j * 30, 1136, 92)
                )
                + "V-20Z",
                NIGHT,
                0.28,
                more='transform="translate(0 7)"',
            )
            self.path(
                "M-20 -20"
                + "".join(
                    (f"V{y}Q{x + 46} {y + 54} {x + 92} {y}" if x < 0 else f"Q{x + 46} {y + 54} {x + 92} {y}")
                    for x in range(-20 - j * 30, 1136, 92)
                )
                + "V-20Z",
                colour,
            )

        def hang(x, y, size, path, colour):
            self.path(f"M{x:g} -10V{y - size * 0.8:g}", stroke="#DCE4FF", width=1.8, opacity=0.6)
            self.path(moved(path, lambda u, v: (x + u * size / 20 + 6, y + v * size / 20 + 9)), NIGHT, 0.3)
            self.path(moved(path, lambda u, v: (x + u * size / 20, y + v * size / 20)), colour)
            self.path(
                moved(path, lambda u, v: (x + u * size / 20, y + v * size / 20)), stroke="#FFFFFF", width=2, opacity=0.5
            )

        five_points = star(0, 0, 22, 10).replace("L", " L ").replace("M", "M ").replace("Z", " Z")
        moon = "M 8 -22 C -14 -20 -26 -4 -20 12 C -14 26 8 28 18 14 C 2 16 -8 6 -6 -6 C -4 -14 2 -20 8 -22 Z"
        for x, y, size, colour in (
            (60, 300, 30, "#FFD86A"),
            (130, 190, 22, "#FFF0C0"),
            (210, 330, 18, "#FFC08A"),
            (330, 230, 26, "#FFE9A0"),
            (430, 150, 15, "#FFF0C0"),
            (700, 160, 16, "#FFF0C0"),
            (800, 250, 28, "#FFD86A"),
            (900, 140, 20, "#FFF0C0"),
            (1090, 260, 32, "#FFE9A0"),
            (1010, 350, 18, "#FFC08A"),
            (30, 150, 14, "#FFF0C0"),
            (1116, 130, 14, "#FFF0C0"),
        ):
            self.halo(x, y, size * 2.4, colour, 0.45)
            hang(x, y, size, five_points, colour)
        self.halo(990, 210, 150, "#FFE9C0", 0.6)
        hang(990, 206, 58, moon, "#FFF3D0")
        for x, y, size, side in ((100, 450, 1.5, 1), (1050, 456, 1.6, -1), (300, 470, 0.9, 1), (850, 470, 0.9, -1)):
            self.cloud(x, y, size, side, ("#B8C8FA", "#FFE0B8", "#8FA8F0", "#FFFFFF"), "#F2F5FF")
        self.path("M-20 536H1156V660H-20Z", self.linear([(0, "#E8A868"), (0.2, "#B8703F"), (1, "#4A2440")]))
        self.path("M-20 536H1156", stroke="#FFE0B0", width=5)
        self.path(
            "".join(
                f"M{int(self.random.uniform(-60, 1000))} {y}h{int(self.random.uniform(80, 300))}"
                for y in range(552, 640, 9)
            ),
            stroke="#6A3420",
            width=2,
            opacity=0.35,
        )
        self.path("M36 540L66 400L190 330", stroke="#2A1A4A", width=13)
        self.path("M36 540L66 400L190 330", stroke="#FF7A4A", width=8)
        self.ellipse(66, 400, 11, fill="#FFE0B0")
        self.path("M-4 546C-4 526 76 526 76 546Z", "#FF7A4A")
        self.beam(214, 352, 420, 640, 30, 250, "#FFF0C0", 0.75)
        self.path("M168 326L206 300L268 352L196 384Z", "#FF7A4A")
        self.path("M196 384L268 352C270 372 222 396 196 384Z", "#FFFBE0")
        self.begin('transform="translate(930 590) rotate(-18)"')
        self.add(
            '<path d="M-60 -5H50L66 0L50 5H-60Z" fill="#FFD84A"/><path d="M50 -5L66 0L50 5Z" fill="#FFF0D0"/>'
            '<path d="M-60 -5H-48V5H-60Z" fill="#FF8AA8"/>'
        )
        self.end()
        self.path(star(1040, 594, 26, 11), "#5C78F0")
        self.path(star(1032, 588, 26, 11), "#8FB0FF")

    def floating_lights(self):
        """Thirteen lights drift past, each with a face you know."""
        self.sky("#0A0A28", "#2A1A4E", "#8A3A4E", "#F0904A", "#FFD890", high=320)
        self.spray(80, 2.2, "#FFE9B0", 0.8, (0, 0, 1136, 190))
        self.pool(568, 300, 620, 200, "#FFC870", 0.8)
        self.path(
            "M-20 330V250C100 210 180 260 300 262S460 286 568 292S800 280 860 256S1040 210 1156 250V330Z", "#5A2A50"
        )
        self.path("M-20 330V286C120 260 240 300 360 304S780 306 900 290S1060 262 1156 290V330Z", "#3A1A40")
        self.path(
            "".join(
                f"M{x} {int(306 - abs(x - 568) * 0.03 + self.random.uniform(-6, 4))}h0" for x in range(20, 1130, 26)
            ),
            stroke="#FFD27A",
            width=5,
            opacity=0.9,
        )
        self.sky("#FFC07A", "#B8503F", "#4A1E4E", "#0E0A2C", y=314, high=326)
        self.ripples(318, 640, 110, "#FFD8A0", 0.35)
        for x in range(30, 1130, 74):
            self.shimmer(x, 322, 400, 12, "#FFE0A0", 0.4, 5)
        for side in (1, -1):  # willows
            at = lambda x: x if side > 0 else W - x
            self.path(
                "".join(
                    f"M{at(x):.0f} -10C{at(x + 16):.0f} 60 {at(x - 8):.0f} 120 {at(x + 10):.0f} {high:.0f}"
                    for x, high in (
                        (-4, 300),
                        (16, 250),
                        (38, 280),
                        (60, 210),
                        (84, 236),
                        (106, 170),
                        (130, 190),
                        (152, 120),
                        (178, 130),
                        (202, 70),
                    )
                ),
                stroke="#1A2A3A",
                width=7,
            )
            self.path(
                "".join(
                    f"M{at(x):.0f} -10C{at(x + 16):.0f} 60 {at(x - 8):.0f} 120 {at(x + 10):.0f} {high:.0f}"
                    for x, high in (
                        (6, 270),
                        (28, 230),
                        (50, 250),
                        (74, 190),
                        (96, 206),
                        (120, 150),
                        (142, 160),
                        (166, 100),
                    )
                ),
                stroke="#3F6A5A",
                width=3.4,
                opacity=0.9,
            )
        for x, y, size in (
            (452, 336, 0.42),
            (664, 342, 0.46),
            (560, 352, 0.5),
            (350, 362, 0.62),
            (776, 368, 0.66),
            (250, 402, 0.85),
            (880, 398, 0.85),
            (980, 446, 1.15),
            (140, 448, 1.15),
            (330, 500, 1.45),
            (800, 512, 1.5),
            (1060, 560, 2),
            (70, 570, 2),
        ):
            self.float_lamp(x, y, size, "#FFB850", 1)

    def thirteen_bridges(self):
        """On every bridge someone waits to sing the next line."""
        self.sky("#04202E", "#0E5A62", "#3FB8A8", "#BFF0C8", "#FFF0C0", high=330)
        self.pool(568, 270, 420, 220, "#FFF6D0", 0.9)
        self.spray(50, 2.4, opacity=0.8, box=(0, 0, 1136, 130))
        for side in (1, -1):
            at = lambda x: x if side > 0 else W - x
            for x, y, wide, colour in (
                (470, 232, 70, "#3F8A86"),
                (410, 200, 90, "#2F7276"),
                (330, 160, 110, "#225A62"),
                (230, 106, 130, "#17444E"),
                (110, 40, 160, "#0E303C"),
            ):
                self.path(f"M{at(x):g} 420V{y:g}H{at(x - wide - 70):g}V420Z", colour)
                self.path(
                    f"M{at(x + 16):g} {y + 4:g}L{at(x - 6):g} {y - 8:g}L{at(x - 34):g} {y - 40:g}"
                    f"H{at(x - wide - 70):g}V{y + 4:g}Z",
                    mix(colour, "#FF8A5A", 0.32),
                )
                self.path(
                    "".join(
                        f"M{at(x - window):g} {row:g}v9"
                        for row in range(y + 30, 400, 40)
                        for window in (20, 46, 72, 98)
                        if self.random.random() < 0.62
                    ),
                    stroke="#FFD88A",
                    width=11,
                    opacity=0.85,
                )
        self.sky("#CFEFC0", "#3FA8A0", "#0F4A58", "#041822", y=330, high=310)
        self.ripples(334, 640, 90, "#E8FFF0", 0.32)
        self.shimmer(568, 334, 640, 130, "#FFF3C0", 0.6, 22)
        for side in (1, -1):
            at = lambda x: x if side > 0 else W - x
            self.path(f"M{at(568):g} 327H{at(-10):g}V376Z", "#C8A878", 0.95)
            self.path(f"M{at(568):g} 328L{at(-10):g} 376V398Z", "#123A48")
            self.path(f"M{at(568):g} 328L{at(-10):g} 376", stroke="#FFE9B8", width=2.4)
            self.path(
                "".join(
                    f"M{at(568 - wide):.0f} {330 + wide * 0.085:.0f}v{wide * 0.036:.0f}"
                    for wide in (90, 130, 180, 240, 310, 390, 470)
                ),
                stroke="#0A2430",
                width=2,
                opacity=0.7,
            )
        for i in range(13):  # far to near, one seen through the other
            wide = 25 * 1.285**i
            y, high, thick = 328 + wide * 0.085, wide * 0.37, max(1.2, wide * 0.014)
            colour = mix("#5FB0A4", "#06202C", i / 12)
            self.path(
                f"M{568 - wide:.0f} {y:.0f}Q568 {y - high * 2:.0f} {568 + wide:.0f} {y:.0f}"
                f"L{568 + wide * 0.93:.0f} {y + thick:.0f}"
                f"Q568 {y - high * 2 + thick * 3.6:.0f} {568 - wide * 0.93:.0f} {y + thick:.0f}Z",
                colour,
            )
            self.path(
                f"M{568 - wide:.0f} {y - thick * 0.8:.0f}"
                f"Q568 {y - high * 2 - thick * 0.9:.0f} {568 + wide:.0f} {y - thick * 0.8:.0f}",
                stroke=mix(colour, "#FFD88A", 0.6),
                width=round(max(0.8, wide * 0.006), 1),
            )
            for end in (-1, 1):
                lamp_x, lamp_y = 568 + end * wide * 0.5, y - high * 0.78 - thick * 1.6
                self.halo(lamp_x, lamp_y, max(5, wide * 0.085), "#FFC86A", 0.85)
                self.ellipse(lamp_x, lamp_y, max(1.2, wide * 0.011), fill="#FFF6D0")
        for x, y, size in (
            (70, 150, 26),
            (1066, 150, 26),
            (176, 250, 20),
            (960, 250, 20),
            (30, 300, 30),
            (1106, 300, 30),
        ):
            self.lamp(x, y, size, "#FFB850", y - size - 40)
        self.path("M-20 660V560C120 520 220 560 300 660ZM1156 660V560C1016 520 916 560 836 660Z", "#04141E")
        self.path(
            "M-20 560C120 520 220 560 300 660M1156 560C1016 520 916 560 836 660", stroke="#3FD0C0", width=4, opacity=0.7
        )

    def midnight_sparks(self):
        """Sparks write the name of the song in the air for a second."""
        self.sky("#08061A", "#1E0E34", "#5A1A36", "#C8502E", "#FFA860", high=500)
        self.spray(60, 2, "#FFE0B0", 0.7, (0, 0, 1136, 260))
        self.pool(568, 490, 700, 200, "#FF8A3A", 0.7)
        self.path(
            "M-20 500V420L60 400V372L120 352L180 372V410H250V436H360V450H776V436H880V404H950V366L1010 344"
            "L1070 366V396H1156V500Z",
            "#1A0C28",
        )
        self.path(
            "".join(
                f"M{x} {y}v8"
                for x, y in (
                    (84, 408),
                    (112, 408),
                    (140, 408),
                    (212, 440),
                    (990, 404),
                    (1018, 404),
                    (1046, 404),
                    (910, 440),
                    (1110, 430),
                    (30, 440),
                )
            ),
            stroke="#FFC86A",
            width=9,
            opacity=0.85,
        )
        self.sky("#8A3A2E", "#3A1630", "#0C0618", y=490, high=150)
        self.ripples(496, 640, 60, "#FFB070", 0.3)
        first = [
            (-30, 330),
            (60, 190),
            (130, 110),
            (176, 150),
            (130, 270),
            (100, 330),
            (170, 250),
            (250, 190),
            (270, 240),
            (236, 310),
            (300, 290),
            (370, 200),
            (430, 130),
            (470, 150),
            (430, 230),
        ]
        second = [
            (1170, 380),
            (1090, 330),
            (1020, 200),
            (1050, 100),
            (1110, 130),
            (1070, 240),
            (980, 330),
            (900, 340),
            (880, 270),
            (930, 220),
            (970, 270),
            (920, 370),
            (820, 380),
            (740, 260),
            (700, 150),
        ]
        for writing, colour in (
            (first, "#FF8A3A"),
            (second, "#FFB84A"),
        ):  # the pen of light: thin where it began, hot where it is now
            count = len(writing)
            for start, wide in ((0, 2.4), (count // 3, 4), (count * 2 // 3, 6)):
                rest = writing[start:]
                path = f"M{exact(rest[0])}" + smooth(rest)
                self.path(path, stroke=colour, width=wide * 9, opacity=0.07)
                self.path(path, stroke=colour, width=wide * 3.4, opacity=0.26)
                self.path(path, stroke="#FFF3D0", width=wide)
            way = spline(writing, 12)
            sparks = [""] * 3
            for i, (x, y) in enumerate(way):
                for j in range(3):
                    if self.random.random() < 0.16 + 0.42 * i / len(way):
                        angle, far = self.random.uniform(0, 6.28), self.random.uniform(8, 26 + 44 * i / len(way))
                        length = self.random.uniform(3, 15)
                        sparks[j] += (
                            f"M{x + far * math.cos(angle):.0f} {y + far * math.sin(angle):.0f}"
                            f"q{length * 0.5 * math.cos(angle):.0f} {length * 0.5 * math.sin(angle):.0f} "
                            f"{length * math.cos(angle):.0f} {length * math.sin(angle) + length * 0.3:.0f}"
                        )
            for j, (colour, wide) in enumerate((("#FFF3D0", 1.6), ("#FFC86A", 2.2), ("#FF7A3A", 2.8))):
                self.path(sparks[j], stroke=colour, width=wide, opacity=0.9)
            self.glint(*writing[-1], 40, "#FFD890", 1)
            rays = [(i * 0.7 + self.random.uniform(-0.2, 0.2), self.random.uniform(34, 78)) for i in range(9)]
            self.path(
                "".join(
                    f"M{writing[-1][0] + 16 * math.cos(angle):.0f} {writing[-1][1] + 16 * math.sin(angle):.0f}"
                    f"L{writing[-1][0] + far * math.cos(angle):.0f} {writing[-1][1] + far * math.sin(angle):.0f}"
                    for angle, far in rays
                ),
                stroke="#FFE9B0",
                width=2.2,
                opacity=0.9,
            )
        for count, wide, colour, opacity in (
            (70, 3, "#FFD08A", 0.85),
            (30, 6, "#FF8A3A", 0.7),
            (14, 15, "#FF6A2E", 0.25),
        ):
            self.spray(count, wide, colour, opacity, (0, 80, 1136, 600))
