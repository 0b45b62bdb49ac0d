"""The homes of the groups, 1136 x 640: quiet in the middle, so that panels and artists can stand there."""

import math

from artists.groups import GROUP
from pen import exact, lighter, mix, moved, rounded, smooth, spline, star, xy
from scenery.scenery import Scenery


class Home(Scenery):
    def __init__(self, group):
        colours = GROUP[group]
        super().__init__("w" + group, colours["rim"])
        self.colour, self.second = colours["colour"], colours["second"]
        self.draw_kind("home", group)

    def fill(self, *colours):
        stops = [(i / (len(colours) - 1), colour) for i, colour in enumerate(colours)]
        self.add(f'<rect width="1136" height="640" fill="{self.linear(stops)}"/>')

    def hills(self, points, colour, opacity=1, smoothly=True):
        self.path(
            f"M-20 660L{exact(points[0])}"
            + (smooth(points) if smoothly else "".join(f"L{exact(point)}" for point in points[1:]))
            + "L1156 660Z",
            colour,
            opacity,
        )

    def home_aurora(self):
        self.fill("#070C2E", "#1B2272", "#2A6FA8", "#8FD0E0")
        self.spray(90, 2.4, opacity=0.8, box=(0, 0, 1136, 330))
        self.spray(22, 4.6, opacity=0.9, box=(0, 0, 1136, 260))
        for i, (y, high, colour, opacity) in enumerate(
            ((230, 230, self.second, 0.6), (330, 290, self.colour, 0.62), (390, 210, "#35D0FF", 0.5))
        ):
            hem = [(x, y + 42 * math.sin(x / 150 + i * 1.9) + 20 * math.sin(x / 61 + i)) for x in range(-40, 1240, 80)]
            cloth = (
                f"M{xy(hem[0])}"
                + smooth(hem)
                + f"L{hem[-1][0]:g} {hem[-1][1] - high:g}"
                + smooth([(x, y - high) for x, y in hem][::-1])
                + "Z"
            )
            self.path(
                cloth,
                self.linear(
                    [(0, colour, 0), (0.6, colour, 0.25), (0.93, colour, 0.85), (1, lighter(colour, 0.5), 0.95)]
                ),
                opacity,
            )
            self.clip(cloth)
            self.path(
                "".join(f"M{int(self.random.uniform(0, 1136))} {y - high}V{y + 60}" for j in range(34)),
                stroke=self.linear([(0, "#fff", 0), (1, "#fff", 1)], 0, y - high, 0, y + 60, True),
                width=7,
                opacity=0.16,
            )
            self.end()
        stars = [(150, 250), (236, 158), (340, 92), (452, 54), (568, 42), (684, 54), (796, 92), (900, 158), (986, 250)]
        self.path("M" + "L".join(exact(point) for point in stars), stroke="#fff", width=1.4, opacity=0.35)
        for i, (x, y) in enumerate(stars):
            self.halo(x, y, 34, "#fff", 0.5)
            self.path(star(x, y, 13 + (i % 3) * 4, 3, 4), "#fff")
        self.hills(
            [
                (-20, 470),
                (90, 392),
                (170, 452),
                (260, 360),
                (372, 470),
                (470, 430),
                (568, 478),
                (690, 424),
                (800, 474),
                (904, 350),
                (1000, 448),
                (1080, 386),
                (1156, 452),
            ],
            "#3F6AB8",
            1,
            False,
        )
        self.path(
            "M90 392L170 452L130 560ZM260 360L372 470L300 560ZM904 350L1000 448L940 560ZM1080 386"
            "L1156 452L1120 560ZM690 424L800 474L720 560Z",
            "#2A4A96",
            0.7,
        )
        self.path(
            "M-10 500C300 484 840 484 1146 500V650H-10Z".replace("V650H-10", "L1146 650L-10 650"),
            self.linear([(0, "#A8E0F0"), (0.4, "#4FA0C8"), (1, "#12306A")]),
        )
        self.path(
            "".join(
                f"M{int(self.random.uniform(-40, 1100))} {y}h{int(self.random.uniform(30, 130))}"
                for y in range(508, 636, 5)
            ),
            stroke="#fff",
            width=2.4,
            opacity=0.35,
        )
        self.path("M120 640L190 560L330 574L420 640ZM720 640L800 584L960 566L1060 640Z", "#E6F7FF", 0.8)
        self.path("M190 560L230 640L120 640ZM960 566L930 640L1060 640Z", "#9AC8E8", 0.8)

    def home_orchard(self):
        self.fill("#170C40", "#5A1F86", "#E04A90", "#FF9A7A")
        self.halo(568, 420, 560, "#FFB08A", 0.6)
        self.spray(50, 2.4, opacity=0.7, box=(0, 0, 1136, 230))
        cx, cy, radius = 568, 250, 170
        for width, opacity in ((34, 0.12), (18, 0.22), (6, 1)):
            self.ellipse(
                cx,
                cy,
                radius,
                fill="none",
                opacity=opacity,
                more=f'stroke="{lighter(self.second, 0.25 if width == 6 else 0)}" stroke-width="{width:g}"',
            )
        for i in range(10):
            first, last = math.radians(i * 36 + 5), math.radians(i * 36 + 31)
            wedge = (
                f"M{cx + 42 * math.cos((first + last) / 2):.1f} {cy + 42 * math.sin((first + last) / 2):.1f}"
                f"L{cx + (radius - 26) * math.cos(first):.1f} {cy + (radius - 26) * math.sin(first):.1f}"
                f"Q{cx + (radius - 8) * math.cos((first + last) / 2):.1f} "
                f"{cy + (radius - 8) * math.sin((first + last) / 2):.1f} "
                f"{cx + (radius - 26) * math.cos(last):.1f} {cy + (radius - 26) * math.sin(last):.1f}Z"
            )
            self.path(wedge, self.colour, 0.12)
            self.path(wedge, stroke=self.colour, width=9, opacity=0.12)
            self.path(wedge, stroke=lighter(self.colour, 0.2), width=2.8, opacity=0.85)
        for layer, (colour, y0, heights) in enumerate(
            (
                ("#5A1F7A", 460, (150, 210, 120, 180, 90, 60, 50, 70, 60, 100, 190, 130, 220, 160)),
                ("#2A1050", 520, (220, 130, 250, 110, 60, 30, 24, 30, 40, 90, 150, 260, 140, 210)),
            )
        ):
            x = -10
            for i, high in enumerate(heights):
                width = 84
                self.add(f'<rect x="{x}" y="{y0 - high}" width="{width}" height="{640}" fill="{colour}"/>')
                if high > 60:
                    self.path(
                        "".join(
                            f"M{x + 14 + column * 14} {row}h0"
                            for row in range(y0 - high + 18, y0, 20)
                            for column in range(5)
                            if self.random.random() < 0.42
                        ),
                        stroke=("#FFD84A", self.colour, "#FF8AC0")[(i + layer) % 3],
                        width=7,
                        opacity=0.85 if layer else 0.5,
                    )
                x += width - 1
        self.path("M120 272L120 230L200 230L200 272M112 230L160 196L208 230", stroke="#2A1050", width=7)
        self.path("M116 272h88v-44h-88z", "#2A1050")
        self.add(
            f'<rect y="520" width="1136" height="120" fill="{self.linear([(0, "#3A1660"), (1, "#170A30")])}"/>'
            '<rect y="516" width="1136" height="9" fill="#FF8AC0"/>'
        )
        for x, size in ((70, 1.25), (210, 0.9), (930, 0.95), (1068, 1.3)):
            self.halo(x, 440, 110 * size, self.colour, 0.3)
            self.path(f"M{x} 530V{480}", stroke="#6A3A4A", width=11)
            self.path(
                f"M{x - 22 * size:g} 576L{x - 30 * size:g} 524H{x + 30 * size:g}L{x + 22 * size:g} 576Z",
                "#FF6F5A",
            )
            self.path(
                "".join(
                    f"M{int(x + right * size)} {int(450 + down * size)}h0"
                    for right, down in ((-34, 10), (34, 10), (0, -30), (-22, -14), (24, -16), (0, 12))
                ),
                stroke="#2A8A5A",
                width=56 * size,
            )
            self.path(
                "".join(
                    f"M{int(x + right * size)} {int(450 + down * size)}h0"
                    for right, down in ((-40, 2), (8, -44), (28, 6), (-10, 14), (44, -18))
                ),
                stroke="#FFB02E",
                width=19 * size,
            )
        for wire in ([(-10, 60), (280, 150), (568, 60), (856, 150), (1146, 60)],):
            bulbs = spline(wire, 12)
            self.path("M-10 60" + smooth(wire), stroke="#170A30", width=3)
            self.path("".join(f"M{int(x)} {int(y + 9)}h0" for x, y in bulbs[2::4]), stroke="#FFE9A0", width=13)
            self.path(
                "".join(f"M{int(x)} {int(y + 9)}h0" for x, y in bulbs[2::4]), stroke="#FFE9A0", width=34, opacity=0.2
            )

    def home_velvet(self):
        self.fill("#12061A", "#4A0C2E", "#8E1A3E")
        self.path(
            "M470 -20L666 -20L960 660L176 660Z",
            self.linear([(0, "#FFE0E4", 0.55), (0.75, "#FF9AA8", 0.08), (1, "#FF9AA8", 0)]),
        )
        self.halo(568, 500, 420, "#FF8A9A", 0.5)
        for side in (1, -1):
            at = lambda x: x if side > 0 else 1136 - x
            for i in range(7):
                x = i * 52 - 20
                pull = max(0, i - 2) * 10
                self.path(
                    f"M{at(x):g} -10C{at(x - 6):g} 190 {at(x - pull * 1.6):g} 330 {at(x - pull * 2.6):g} 560"
                    f"L{at(x + 50 - pull * 2.2):g} 560C{at(x + 58 - pull * 1.6):g} 330 {at(x + 54):g} "
                    f"190 {at(x + 56):g} -10Z",
                    self.linear([(0, "#5A0F2A"), (0.35, "#D03A56"), (0.6, "#8E1A3E"), (1, "#3A0A20")], 0, 0, 1, 0),
                )
        self.path(
            "".join(f"M{x} -20C{x + 20} 120 {x + 150} 120 {x + 170} -20Z" for x in range(-30, 1136, 166)),
            self.linear([(0, "#6A1230"), (0.8, "#E04A62"), (1, "#FF9AA0")]),
        )
        self.path(
            "".join(f"M{x} -20C{x + 20} 120 {x + 150} 120 {x + 170} -20" for x in range(-30, 1136, 166)),
            stroke="#FFC94A",
            width=5,
            opacity=0.8,
        )
        self.path(
            "M-10 520C300 500 836 500 1146 520L1146 650L-10 650Z",
            self.linear([(0, "#C85A5A"), (0.3, "#7A2438"), (1, "#2A0C1E")]),
        )
        self.path("M-10 520C300 500 836 500 1146 520", stroke="#FFD0C0", width=4, opacity=0.8)
        self.ellipse(568, 540, 240, 26, "#FFE9E0", 0.35)
        self.path(
            "".join(f"M{x} 660V610C{x} 576 {x + 62} 576 {x + 62} 610V660Z" for x in range(-30, 1140, 74)),
            "#6A1230",
        )
        self.path(
            "".join(f"M{x + 4} 612C{x + 4} 580 {x + 58} 580 {x + 58} 612" for x in range(-30, 1140, 74)),
            stroke="#FF6F80",
            width=3,
            opacity=0.7,
        )
        for i in range(16):
            self.add(
                f'<rect x="{self.random.choice((0, 40, 300, 760, 900, 980))}" '
                f'y="{int(self.random.uniform(130, 480))}" width="{int(self.random.uniform(50, 190))}" '
                f'height="{self.random.choice((3, 5, 9))}" '
                f'fill="{self.random.choice((self.colour, self.second, "#6FA8FF"))}" '
                f'opacity="{self.random.uniform(0.3, 0.7):.2f}"/>'
            )

    def home_comet(self):
        self.fill("#16246E", "#4A62D8", "#FFB08A", "#FFE3C0")
        self.spray(50, 2.6, opacity=0.8, box=(0, 0, 1136, 250))
        self.halo(860, 130, 260, "#FFF0D0", 0.8)
        for dy, width, colour in ((0, 26, self.colour), (30, 13, self.second), (-24, 9, "#fff")):
            self.path(f"M1160 {-60 + dy:g}L760 {150 + dy * 0.5:g}L1160 {-60 + dy + width * 2.4:g}Z", colour, 0.9)
        self.path("M790 140L640 206L750 66Z", "#fff")
        self.path("M790 140L640 206L706 128Z", lighter(self.second, 0.35))
        self.path("M790 140L640 206L770 170Z", "#9AB0F0")
        for x, y, size, side in (
            (150, 150, 1.6, 1),
            (420, 90, 1.1, -1),
            (1010, 250, 1.7, -1),
            (300, 300, 1.2, 1),
            (620, 330, 1, -1),
        ):
            self.cloud(x, y, size, side)
        for j, (y, base, lit, shade) in enumerate(
            (
                (450, "#8FA8F0", "#B8C8FA", "#6A82D8"),
                (520, "#FF9A6A", "#FFC49A", "#E8703F"),
                (590, "#2F4AB8", "#4A6AE0", "#1F3286"),
            )
        ):
            ridge = [
                (x, y - 70 * (0.5 + 0.5 * math.sin(x / 130 + j * 2.2)) * (1 if i % 2 else 0.55))
                for i, x in enumerate(range(-60, 1260, 110))
            ]
            self.hills(ridge, base, 1, False)
            for i in range(len(ridge) - 1):
                self.path(
                    f"M{rounded(ridge[i])}L{rounded(ridge[i + 1])}L{ridge[i][0] + 30:.0f} 660Z",
                    (lit, shade)[i % 2],
                    0.75,
                )
        self.path(
            "M-10 400C120 330 260 430 380 380S560 250 700 300",
            stroke="#fff",
            width=4,
            more='stroke-dasharray="1 14"',
            opacity=0.9,
        )
        for x, y, size, turn in ((716, 296, 40, -14), (70, 330, 26, 160), (960, 420, 30, 200)):
            turn = math.radians(turn)
            placed = lambda a, b: (
                x + (a * math.cos(turn) - b * math.sin(turn)) * size / 20,
                y + (a * math.sin(turn) + b * math.cos(turn)) * size / 20,
            )
            self.path(moved("M 24 0 L -20 -18 L -10 -2 Z", placed), "#fff")
            self.path(moved("M 24 0 L -10 -2 L -14 8 Z", placed), "#6A86D8")
            self.path(moved("M 24 0 L -14 8 L -20 18 Z", placed), "#DCE6FF")

    def home_lantern(self):
        self.fill("#120C30", "#4A1D52", "#C8503A", "#FFB06A")
        self.spray(60, 2.4, "#FFE9B0", 0.8, (0, 0, 1136, 240))
        self.halo(568, 430, 520, "#FFB04A", 0.7)
        self.hills([(-20, 400), (160, 330), (330, 390), (520, 350), (720, 396), (900, 322), (1156, 400)], "#6A2A4E")
        for side in (1, -1):
            at = lambda x: x if side > 0 else 1136 - x
            for x, y, wide, colour in (
                (330, 330, 90, "#5A2446"),
                (240, 270, 120, "#451B3C"),
                (120, 190, 150, "#30122E"),
            ):
                self.path(f"M{at(x):g} 470V{y:g}H{at(x - wide - 60):g}V470Z", colour)
                self.path(
                    f"M{at(x + 34):g} {y + 2:g}"
                    f"C{at(x + 8):g} {y - 6:g} {at(x - 24):g} {y - 26:g} {at(x - 40):g} {y - 62:g}"
                    f"L{at(x - wide - 60):g} {y - 62:g}L{at(x - wide - 60):g} {y + 14:g}L{at(x - 20):g} {y + 14:g}"
                    f"C{at(x):g} {y + 14:g} {at(x + 18):g} {y + 12:g} {at(x + 34):g} {y + 2:g}Z",
                    mix(colour, "#FF8A4A", 0.3),
                )
                self.path(
                    "".join(
                        f"M{at(x - window):g} {row:g}h0"
                        for row in range(y + 40, 452, 46)
                        for window in (26, 60, 94)
                        if self.random.random() < 0.8
                    ),
                    stroke="#FFD27A",
                    width=17,
                    opacity=0.9,
                )
        self.path(
            "M-10 466L1146 466L1146 650L-10 650Z", self.linear([(0, "#E8744A"), (0.3, "#7A2A52"), (1, "#1A0E34")])
        )
        self.path("M300 474C440 380 696 380 836 474L808 474C690 404 446 404 328 474Z", "#30122E")
        self.path("M300 470C440 376 696 376 836 470", stroke="#FFC07A", width=5)
        self.path(
            "".join(
                f"M{x} {int(470 - math.sin((x - 300) / 536 * math.pi) * 70 - 20)}"
                f"V{int(470 - math.sin((x - 300) / 536 * math.pi) * 70)}"
                for x in range(330, 820, 34)
            ),
            stroke="#5A2446",
            width=5,
        )
        self.path("M320 452C450 356 686 356 816 452", stroke="#8A3A4E", width=5)
        self.path(
            "".join(
                f"M{int(self.random.uniform(-40, 1100))} {y}q{int(wide / 2)} -5 {int(wide)} 0"
                for y in range(484, 640, 6)
                for wide in (self.random.uniform(30, 90),)
            ),
            stroke="#FFD0A0",
            width=2.2,
            opacity=0.4,
        )
        self.lantern_string([(-10, 70), (190, 150), (400, 120), (568, 60)], 7, 22)
        self.lantern_string([(568, 60), (736, 120), (946, 150), (1146, 70)], 6, 22)
        for i, (x, y, size) in enumerate(
            (
                (80, 540, 1.2),
                (190, 596, 1.5),
                (310, 530, 0.9),
                (430, 580, 1.2),
                (520, 520, 0.8),
                (600, 604, 1.5),
                (668, 540, 0.9),
                (770, 586, 1.2),
                (846, 528, 0.8),
                (930, 570, 1.1),
                (1010, 612, 1.6),
                (1070, 536, 1),
                (250, 500, 0.7),
            )
        ):
            self.halo(x, y, 46 * size, "#FFB04A", 0.7)
            self.path(
                f"M{x - 13 * size:g} {y - 20 * size:g}h{26 * size:g}l{3 * size:g} {26 * size:g}h{-32 * size:g}z",
                self.linear([(0, "#FFE9A0"), (1, "#FF7A3D")]),
            )
            self.path(f"M{x - 20 * size:g} {y + 8 * size:g}h{40 * size:g}", stroke="#5A2030", width=4 * size)
            self.path(f"M{x - 14 * size:g} {y + 20 * size:g}h{28 * size:g}", stroke="#FFD08A", width=3, opacity=0.6)

    def svg(self):
        return (
            '<svg xmlns="http://www.w3.org/2000/svg" width="1136" height="640" viewBox="0 0 1136 640">'
            f'<defs>{"".join(self.definitions)}</defs>{"".join(self.elements)}</svg>'
        )
