"""The hidden stages of the groups."""

import math

from pen import lighter, mix, oval, star
from scenery.light import NIGHT, W, deeper
from scenery.things import Things


class Hidden(Things):
    # ============================================================ places: hidden stages, one open door
    def hall(self, ground, light, glow, door, floor, through):
        """A dark hall; light of the group falls through one open door."""
        self.sky(deeper(ground, 0.72), deeper(ground, 0.45), deeper(ground, 0.62), high=470)
        self.pool(568, 300, 520, 360, light, 0.42)
        for side in (1, -1):  # pillars and wall lights that sleep
            for x, wide in ((500, 18), (410, 30), (270, 50), (80, 80)):
                at = 568 + side * x
                self.rect(
                    at - wide / 2,
                    -10,
                    wide,
                    500,
                    self.linear(
                        (
                            [
                                (0, deeper(ground, 0.8)),
                                (0.5 - side * 0.32, mix(deeper(ground, 0.5), light, 0.34)),
                                (0.5 + side * 0.3, deeper(ground, 0.86)),
                            ]
                            if side > 0
                            else [
                                (0, deeper(ground, 0.86)),
                                (0.82, mix(deeper(ground, 0.5), light, 0.34)),
                                (1, deeper(ground, 0.8)),
                            ]
                        ),
                        0,
                        0,
                        1,
                        0,
                    ),
                )
        self.rect(0, 470, W, 170, self.linear([(0, deeper(floor, 0.35)), (1, deeper(floor, 0.85))]))
        self.path(
            "".join(f"M{568 + (x - 568) * 0.42:.0f} 470L{x:.0f} 640" for x in range(-900, 2100, 130)),
            stroke=NIGHT,
            width=2,
            opacity=0.35,
        )
        self.path(
            "M458 470H678L980 660H156Z",
            self.linear([(0, lighter(light, 0.6), 0.95), (0.5, light, 0.5), (1, glow, 0.08)]),
        )
        self.halo(568, 300, 360, light, 0.55)
        self.clip(door)
        self.rect(380, 60, 376, 420, self.linear([(0, glow), (0.5, light), (1, lighter(light, 0.75))]))
        through()
        self.end()
        self.line(door, light, 4.4)
        self.beam(568, 260, 240, 660, 90, 330, lighter(light, 0.4), 0.2)
        self.beam(568, 260, 896, 660, 90, 330, lighter(glow, 0.4), 0.2)
        self.spray(90, 2.8, lighter(light, 0.6), 0.7, (220, 120, 920, 630))
        self.pool(568, 476, 190, 16, "#FFFFFF", 0.8)
        self.vignette(0.6)

    def hidden_aurora(self):
        def view():
            self.spray(30, 3, opacity=0.9, box=(460, 90, 680, 260))
            self.aurora([(400, 290), (480, 250), (568, 300), (650, 250), (740, 290)], 150, "#4BE3C0", 1)
            self.peaks(
                [(440, 440), (490, 380), (540, 430), (600, 366), (660, 430), (700, 400), (760, 440)],
                "#3F8AC0",
                "#FFFFFF",
                "#2A6AA8",
                480,
            )
            self.glint(568, 150, 34)

        self.hall("#1B2A6E", "#35D0FF", "#8C6BFF", "M458 470V240L568 96L678 240V470Z", "#3F6AA8", view)
        for x, y, high in (
            (60, 0, 190),
            (130, 0, 120),
            (200, 0, 160),
            (1076, 0, 190),
            (1006, 0, 120),
            (936, 0, 160),
            (300, 0, 80),
            (836, 0, 80),
        ):
            self.path(
                f"M{x - 22} -10H{x + 22}L{x} {high}Z",
                self.linear([(0, "#5A8AD8", 0.7), (1, "#DFF8FF", 0.9)]),
            )

    def hidden_orchard(self):
        def view():
            self.ellipse(568, 220, 74, fill="none", more='stroke="#FFFBD6" stroke-width="6"')
            self.path(
                "".join(
                    f"M568 220L{568 + 70 * math.cos(i * 0.785):.0f} {220 + 70 * math.sin(i * 0.785):.0f}"
                    for i in range(8)
                ),
                stroke="#FFFBD6",
                width=4,
            )
            self.path(
                "".join(
                    "M%d %dh0" % place
                    for place in ((470, 440), (510, 424), (630, 424), (670, 440), (490, 400), (650, 400))
                ),
                stroke="#2A9A5A",
                width=54,
            )
            self.path("M480 430h0M512 404h0M640 410h0M668 438h0", stroke="#FFE34A", width=18)

        self.hall("#4A1470", "#FF5FA8", "#C6F24A", "M458 470V206C458 60 678 60 678 206V470Z", "#7A2A7A", view)
        for side in (1, -1):
            self.path(
                "".join(
                    f"M{568 + side * x:.0f} -10"
                    f"C{568 + side * (x - 20):.0f} {high * 0.4:.0f} {568 + side * (x + 24):.0f} "
                    f"{high * 0.7:.0f} {568 + side * x:.0f} {high:.0f}"
                    for x, high in ((540, 260), (480, 150), (400, 210), (330, 110), (270, 70))
                ),
                stroke="#1A5A4A",
                width=6,
            )
            self.path(
                "".join(
                    f"M{568 + side * x - 10:.0f} {high * 0.5:.0f}h0M{568 + side * x + 8:.0f} {high * 0.8:.0f}h0"
                    for x, high in ((540, 260), (480, 150), (400, 210), (330, 110), (270, 70))
                ),
                stroke="#3FA86A",
                width=26,
                opacity=0.9,
            )
            self.path(
                "".join(
                    f"M{568 + side * x:.0f} {high:.0f}h0"
                    for x, high in ((540, 260), (480, 150), (400, 210), (330, 110), (270, 70))
                ),
                stroke="#FFE34A",
                width=20,
            )

    def hidden_velvet(self):
        def view():
            self.folds(450, 530, 3, 80, 480, "#E04A62", 0.8, 12)
            self.folds(606, 690, 3, 80, 480, "#E04A62", 0.8, -12)
            self.beam(568, 90, 568, 470, 10, 60, "#FFFFFF", 0.9)
            self.path("M568 470V330M548 470h40", stroke="#3A0A20", width=6)
            self.rect(557, 296, 22, 40, "#3A0A20", 1, 11)

        self.hall("#5A0E2A", "#FF5D7D", "#6FA8FF", "M458 470V120H678V470Z", "#7A1E34", view)
        self.path("M458 470V120L372 92V506Z", self.linear([(0, "#4A1024"), (1, "#C8405A")], 0, 0, 1, 0))
        self.path("M678 470V120L764 92V506Z", self.linear([(0, "#C8405A"), (1, "#4A1024")], 0, 0, 1, 0))
        self.path(
            "M446 150L386 134V280L446 282ZM446 310L386 314V472L446 450ZM690 150L750 134V280L690 282ZM690 310"
            "L750 314V472L690 450Z",
            "#2A0816",
            0.45,
        )
        self.ellipse(446, 300, 7, 9, "#FFC94A")
        self.ellipse(690, 300, 7, 9, "#FFC94A")
        self.path("".join(f"M{x} 660v-34c0 -30 66 -30 66 0v34z" for x in range(-20, 1140, 78)), "#2A0616")
        self.path(
            "".join(f"M{x + 4} 624c0 -26 58 -26 58 0" for x in range(-20, 1140, 78)),
            stroke="#FF6F80",
            width=3,
            opacity=0.5,
        )

    def hidden_comet(self):
        def view():
            self.cloud(500, 400, 0.8)
            self.cloud(640, 440, 1, -1)
            self.plane(560, 230, 40, -24)
            self.path("M440 330C480 320 510 290 530 250", stroke="#FFFFFF", width=4, more='stroke-dasharray="1 12"')
            self.spray(20, 3, opacity=0.9, box=(460, 120, 680, 230))

        self.hall("#2A3A9A", "#FFC08A", "#5C8BFF", "M440 470L492 130L568 84L644 130L696 470Z", "#7A6AC8", view)
        for side in (1, -1):
            for x, y, size in ((520, 110, 1), (420, 60, 0.6), (330, 130, 0.5), (500, 330, 0.7), (240, 70, 0.4)):
                at = 568 + side * x
                self.path(f"M{at:.0f} -10V{y - 26 * size:.0f}", stroke="#FFE9C4", width=1.6, opacity=0.5)
                self.path(star(at, y, 40 * size, 17 * size), mix("#5C78E0", "#FFC08A", 0.35))
                self.path(
                    f"M{at:.0f} {y:.0f}" + f"L{at:.0f} {y - 40 * size:.0f}L{at + 10 * size:.0f} {y - 14 * size:.0f}Z",
                    "#FFE9C4",
                    0.8,
                )

    def hidden_lantern(self):
        def view():
            self.path("M440 400C500 350 640 350 700 400V480H440Z", "#8A2E3E")
            self.float_lamp(520, 440, 0.8)
            self.float_lamp(610, 452, 1)
            for x, y, size in ((510, 220, 20), (568, 180, 26), (626, 222, 20)):
                self.lamp(x, y, size)

        self.hall("#4A1A3A", "#FFB84A", "#FF6A3D", oval(568, 300, 176, 176).replace("Z", "") + "Z", "#8A4A3A", view)
        for x, y, size in (
            (60, 150, 34),
            (170, 100, 24),
            (1076, 150, 34),
            (966, 100, 24),
            (290, 70, 18),
            (846, 70, 18),
        ):
            self.path(f"M{x:g} -10V{y - size:g}", stroke="#8A4A3A", width=2)
            self.path(
                f"M{x - size * 0.45:.1f} {y - size:.1f}h{size * 0.9:.1f}"
                f"c{size * 0.78:.1f} {size * 0.5:.1f} {size * 0.78:.1f} {size * 1.5:.1f} 0 {size * 2:.1f}"
                f"h-{size * 0.9:.1f}"
                f"c-{size * 0.78:.1f} -{size * 0.5:.1f} -{size * 0.78:.1f} -{size * 1.5:.1f} 0 -{size * 2:.1f}z",
                self.linear([(0, "#3A1828"), (0.5, "#7A3440"), (1, "#2A1020")]),
            )
            self.path(f"M{x:.1f} {y - size:.1f}v{size * 2:.1f}", stroke="#FFB070", width=1.6, opacity=0.5)
