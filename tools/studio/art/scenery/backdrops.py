"""Behind an artist: the stage of the group (stage_) or the place of a theme (place_). 452 x 636."""

import math

from artists.cast import members
from figure.palette import Palette
from pen import INK, brightness, darker, exact, lighter, mix, moved, ring, rounded, smooth, star, xy
from scenery.scenery import FLOWER, Scenery


# other lights in which some artists see a theme
TINTS = {
    "greenhouse-disco": ("#FFE34A", "#2A9AC8"),
    "map-makers": ("#FFB0A0", "#8FD0E0"),
    "river-market": ("#3FC8F0", "#2A4AB8"),
    "paper-wings": ("#8A5AF0", "#2AB8E8"),
    "night-mail": ("#8A3AD8", "#1A6AA8"),
}
# the shade below the words on a card
FOOT = {
    "first-light": "#2A2068",
    "midnight-parade": "#0D0E36",
    "snowfield-radio": "#16204E",
    "street-bloom": "#24093F",
    "juice-bar": "#1A0E44",
    "greenhouse-disco": "#161A48",
    "static-hearts": "#16061E",
    "stage-door": "#0D0920",
    "silver-matinee": "#101016",
    "paper-wings": "#1E1E64",
    "night-mail": "#0B1040",
    "map-makers": "#3A1A44",
    "lantern-road": "#1A0C2E",
    "river-market": "#2E1E50",
    "embers-and-silk": "#0C0612",
    "rehearsal-room": "#2A1C48",
}
# what drifts in the air: colour and number
SPARKS = {
    "first-light": ("#FFE3B0", 6),
    "midnight-parade": ("#C9D2FF", 7),
    "snowfield-radio": ("#FFFFFF", 12),
    "street-bloom": ("#C6F24A", 5),
    "greenhouse-disco": ("#FFF3A0", 8),
    "static-hearts": ("#FF5D7D", 6),
    "stage-door": ("#FFE0A0", 4),
    "night-mail": ("#FFE9C4", 6),
    "lantern-road": ("#FFC94A", 12),
    "embers-and-silk": ("#FF9A3A", 20),
}


class Backdrop(Scenery, Palette):
    def number(self):
        """Of the artist in the group."""
        return [artist["id"] for artist in members(self.look.group)].index(self.look.who or self.look.id)

    def draw_backdrop(self):
        if self.look.scene:
            self.begin('transform="translate(452 0) scale(-1 1)"' if self.number() % 2 else "")
            self.draw_kind("place", self.look.scene)
            self.end()
            return
        top, middle, bottom = self.sky
        self.add(f'<rect width="452" height="636" fill="{self.linear([(0, top), (0.55, middle), (1, bottom)])}"/>')
        mirrored = self.look.sky % 2
        self.begin(f'transform="translate({452 if mirrored else 0} 0) scale({-1 if mirrored else 1} 1)"')
        self.draw_kind("stage", self.look.group)
        self.end()
        light = [(0, lighter(bottom, 0.35), 0.55), (0.55, bottom, 0.22), (1, bottom, 0)]
        self.ellipse(226, 230, 230, 250, self.radial(light))  # behind the head

    def ground(self, *colours):
        """The sky of a theme, from top to bottom: two thirds of the artists see it in another light."""
        kind = self.number() // 2 % 3
        if kind and not self.look.film:
            usual = self.second if brightness(self.second) < 0.8 else "#6FA8FF", "#3A2AB8"
            tint = TINTS.get(self.look.scene, usual)[kind - 1]
            colours = [mix(colour, tint, (0.17, 0.26)[kind - 1]) for colour in colours]
        stops = [(number / (len(colours) - 1), colour) for number, colour in enumerate(colours)]
        self.add(f'<rect width="452" height="636" fill="{self.linear(stops)}"/>')

    def grade(self):
        """Shade at the foot, where the card bears words."""
        foot = FOOT.get(self.look.scene) or darker(self.sky[0], 0.4)
        shade = self.linear([(0, foot, 0), (1, foot, 0.56 if self.look.scene == "river-market" else 0.66)])
        self.add(f'<rect y="470" width="452" height="166" fill="{shade}"/>')

    def sparks(self):
        """Lights that drift beside the artist."""
        colour, count = SPARKS.get(self.look.scene, ("", 0)) if self.look.scene else (self.colour, 10)
        dots = ""
        for i in range(count):
            x = self.random.choice((self.random.uniform(8, 90), self.random.uniform(362, 444)))
            y, size = self.random.uniform(240, 620), self.random.uniform(2, 6)
            self.ellipse(x, y, size * 2.4, fill=self.radial([(0, colour, 0.5), (1, colour, 0)]))
            dots += f"M{x:.1f} {y:.1f}h0"
        if dots:
            self.path(dots, stroke="#fff", width=3.6, opacity=0.9)

    def stage_aurora(self):
        for i, (y, high, colour, opacity) in enumerate(
            ((210, 210, self.second, 0.55), (330, 260, self.colour, 0.60), (440, 220, "#35D0FF", 0.50))
        ):
            hem = [
                (x, y + 34 * math.sin(x / 96 + i * 1.9 + self.look.sky) + 18 * math.sin(x / 41 + i))
                for x in range(-20, 480, 40)
            ]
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
                    [(0, colour, 0), (0.62, colour, 0.28), (0.93, colour, 0.9), (1, lighter(colour, 0.5), 0.95)]
                ),
                opacity,
            )
            self.clip(cloth)
            beam = self.linear([(0, "#fff", 0), (1, "#fff", 1)])
            for j in range(18):
                x = self.random.uniform(0, 452)
                self.add(
                    f'<rect x="{x:.0f}" y="{y - high:g}" width="{self.random.uniform(3, 12):.1f}" '
                    f'height="{high + 60:g}" fill="{beam}" opacity="{self.random.uniform(0.08, 0.26):.2f}"/>'
                )
            self.end()
        stars = [(40, 120), (78, 70), (130, 44), (186, 30), (244, 28), (302, 40), (352, 66), (392, 108), (418, 160)]
        self.path("M" + "L".join(exact(point) for point in stars), stroke="#fff", width=1.2, opacity=0.35)
        for i, (x, y) in enumerate(stars):
            self.path(star(x, y, 7 + (i % 3) * 2.5, 1.8, 4), "#fff", 0.95)

    def stage_orchard(self):
        for i in range(-3, 12):
            self.path(
                f"M{i * 70:g} 0L{i * 70 + 220:g} 636M{i * 70:g} 636L{i * 70 + 220:g} 0",
                stroke=self.second,
                width=1.4,
                opacity=0.16,
            )
        cx, cy, radius = 226, 226, 184  # a citrus wheel of neon tube behind the head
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
            middle = (first + last) / 2
            at = lambda angle, far: (cx + far * math.cos(angle), cy + far * math.sin(angle))
            left, right = at(first, radius - 28), at(last, radius - 28)
            tip = at(middle, 46)
            left_edge = at(first + 0.1, radius - 17)
            right_edge = at(last - 0.1, radius - 17)
            wedge = f"M{xy(tip)}L{xy(left)}C{xy(left_edge)} {xy(right_edge)} {xy(right)}Z"
            self.path(wedge, self.second, 0.14)
            self.path(wedge, stroke=self.colour, width=9, opacity=0.12)
            self.path(wedge, stroke=lighter(self.colour, 0.2), width=2.6, opacity=0.8)
        for x, y, size in ((30, 60, 13), (418, 470, 17), (24, 452, 20), (60, 540, 10), (426, 64, 11), (396, 560, 9)):
            self.ellipse(x, y, size * 2.1, fill=self.radial([(0, self.colour, 0.35), (1, self.colour, 0)]))
            self.ellipse(x, y, size, fill="none", more=f'stroke="{lighter(self.colour, 0.25)}" stroke-width="3.4"')
            self.path(
                f"M{x:g} {y - size:g}"
                f"C{x + 2:g} {y - size * 1.9:g} {x + size * 0.7:g} {y - size * 2:g} "
                f"{x + size * 1.3:g} {y - size * 1.9:g}"
                f"C{x + size * 1.2:g} {y - size * 1.2:g} {x + size * 0.5:g} {y - size:g} {x:g} {y - size:g}Z",
                lighter(self.colour, 0.25),
            )

    def stage_velvet(self):
        for i in range(10):
            x = i * 50 - 20
            width = 50
            bend = 10 * math.sin(i * 2)
            fold = (
                f"M {x:g} 0 L {x + width:g} 0 C {x + width + bend:g} 200 {x + width - bend:g} 420 "
                f"{x + width:g} 636 L {x:g} 636 "
                f"C {x - bend:g} 420 {x + bend:g} 200 {x:g} 0 Z"
            )
            self.path(
                fold,
                self.linear(
                    [
                        (0, INK, 0.55),
                        (0.35, lighter(self.sky[2], 0.10), 0.55),
                        (0.6, self.sky[2], 0.25),
                        (1, INK, 0.6),
                    ],
                    0,
                    0,
                    1,
                    0,
                ),
            )
        self.path(
            "M 150 -20 L 300 -20 L 470 640 L -20 640 Z",
            self.linear([(0, "#FFFFFF", 0.34), (0.7, "#FFFFFF", 0.03), (1, "#FFFFFF", 0)]),
        )
        for i in range(11):
            y = self.random.uniform(30, 560)
            high = self.random.choice((3, 5, 9, 14))
            x = self.random.choice((-10, 300, 250, -40, 330))
            width = self.random.uniform(70, 190)
            self.add(
                f'<rect x="{x:.0f}" y="{y:.0f}" width="{width:.0f}" height="{high}" '
                f'fill="{self.random.choice((self.colour, self.second, "#6FA8FF"))}" '
                f'opacity="{self.random.uniform(0.35, 0.85):.2f}"/>'
            )
        for i in range(70):
            self.add(
                f'<rect x="{self.random.uniform(0, 450):.0f}" y="{self.random.uniform(0, 420):.0f}" '
                f'width="{self.random.choice((4, 8, 14))}" height="3" fill="#fff" '
                f'opacity="{self.random.uniform(0.08, 0.35):.2f}"/>'
            )

    def stage_comet(self):
        crease = {
            (i, j): (i * 92 - 30 + self.random.uniform(-26, 26), j * 92 - 30 + self.random.uniform(-26, 26))
            for i in range(7)
            for j in range(9)
        }  # creased paper
        for (i, j), corner in crease.items():
            if (i + 1, j + 1) in crease:
                for triangle, colour in (
                    ((corner, crease[i + 1, j], crease[i + 1, j + 1]), "#fff"),
                    ((corner, crease[i, j + 1], crease[i + 1, j + 1]), INK),
                ):
                    self.path(
                        f"M{xy(triangle[0])}L{xy(triangle[1])}L{xy(triangle[2])}Z",
                        colour,
                        self.random.uniform(0.03, 0.15),
                    )
        for x, y, radius, turn in (
            (20, 262, 36, 0),
            (420, 60, 50, 1),
            (30, 420, 54, 2),
            (430, 430, 70, 3),
            (386, 240, 36, 1.4),
        ):
            corners = [(x + radius * math.cos(turn + j * 2.1), y + radius * math.sin(turn + j * 2.1)) for j in range(3)]
            middle = ((corners[0][0] + corners[1][0]) / 2, (corners[0][1] + corners[1][1]) / 2)
            self.path(f"M{xy(corners[0])}L{xy(middle)}L{xy(corners[2])}Z", mix(self.colour, self.second, 0.25), 0.9)
            self.path(f"M{xy(middle)}L{xy(corners[1])}L{xy(corners[2])}Z", mix(self.colour, self.second, 0.65), 0.9)
        for dy, width, colour in ((0, 16, self.colour), (20, 9, self.second), (-19, 6, "#fff")):
            self.path(f"M 470 {-26 + dy:g} L 108 {88 + dy * 0.8:g} L 470 {-26 + dy + width * 2:g} Z", colour, 0.85)
        self.path("M 122 92 L 42 122 L 104 52 Z", "#fff")
        self.path("M 122 92 L 42 122 L 84 82 Z", mix(self.colour, self.second, 0.5))

    def stage_lantern(self):
        for i in range(-1, 8):
            self.path(f"M{i * 64 + 30:g} 0V636M0 {i * 90 + 40:g}H452", stroke=self.colour, width=1.3, opacity=0.12)
        lanterns = [
            (48, 120, 34),
            (402, 92, 40),
            (120, 46, 20),
            (330, 36, 18),
            (24, 300, 24),
            (430, 300, 28),
            (232, 26, 15),
            (70, 440, 30),
            (392, 470, 34),
            (20, 560, 20),
            (440, 590, 20),
            (176, 100, 13),
            (288, 96, 12),
        ]
        for x, y, size in lanterns:
            self.path(f"M{x:g} 0V{y - size:g}", stroke=self.colour, width=1.4, opacity=0.5)
            self.ellipse(
                x,
                y,
                size * 2.6,
                fill=self.radial([(0, self.colour, 0.50), (0.4, self.second, 0.22), (1, self.second, 0)]),
            )
            self.path(
                f"M{x - size * 0.45:g} {y - size:g}H{x + size * 0.45:g}"
                f"C{x + size * 1.05:g} {y - size * 0.55:g} {x + size * 1.05:g} {y + size * 0.55:g} "
                f"{x + size * 0.45:g} {y + size:g}"
                f"H{x - size * 0.45:g}"
                f"C{x - size * 1.05:g} {y + size * 0.55:g} {x - size * 1.05:g} {y - size * 0.55:g} "
                f"{x - size * 0.45:g} {y - size:g}Z",
                self.linear([(0, self.second), (0.5, lighter(self.colour, 0.35)), (1, self.second)]),
            )
            self.path(
                f"M{x:g} {y - size:g}V{y + size:g}M{x - size * 0.22:g} {y - size:g}"
                f"C{x - size * 0.6:g} {y - size * 0.4:g} {x - size * 0.6:g} {y + size * 0.4:g} "
                f"{x - size * 0.22:g} {y + size:g}"
                f"M{x + size * 0.22:g} {y - size:g}"
                f"C{x + size * 0.6:g} {y - size * 0.4:g} {x + size * 0.6:g} {y + size * 0.4:g} "
                f"{x + size * 0.22:g} {y + size:g}",
                stroke=darker(self.second, 0.25),
                width=1.4,
                opacity=0.55,
            )
            self.add(
                f'<rect x="{x - size * 0.5:g}" y="{y - size * 1.12:g}" width="{size:g}" '
                f'height="{size * 0.2:g}" rx="2" fill="#3A1420"/>'
                f'<rect x="{x - size * 0.5:g}" y="{y + size * 0.92:g}" width="{size:g}" '
                f'height="{size * 0.2:g}" rx="2" fill="#3A1420"/>'
            )

    def place_first_light(self):
        """Dawn over the ice."""
        self.ground("#22307E", "#6A62C8", "#E890B4", "#FFC9A8")
        self.halo(330, 330, 250, "#FFE3B0", 0.85)
        self.ellipse(330, 330, 46, fill="#FFF3DC", opacity=0.95)
        self.spray(26, 2.6, opacity=0.8, box=(0, 0, 452, 190))
        self.spray(7, 5, opacity=0.9, box=(0, 0, 452, 150))
        for i, (y, colour) in enumerate(((120, self.colour), (185, "#8FE3FF"))):
            self.path(
                f"M-10 {y}C90 {y - 50} 150 {y + 40} 240 {y}"
                f"S400 {y - 46} 470 {y - 14}L470 {y - 74}"
                f"C400 {y - 106} 330 {y - 60} 240 {y - 70}"
                f"S90 {y - 110} -10 {y - 70}Z",
                self.linear([(0, colour, 0), (1, colour, 0.55)]),
                0.8,
            )
        for y, high, colour, shade, seed in ((450, 120, "#B49AE0", "#8F7AD0", 0), (520, 110, "#DCE8FF", "#A9B8F0", 2)):
            peaks = self.ridge(y, high, 7, colour, 1, seed, True)
            self.path(
                "".join(
                    f"M{rounded(summit)}L{rounded(valley)}L{summit[0] + 6:.0f} 640Z"
                    for summit, valley in zip(peaks[1::2], peaks[2::2])
                ),
                shade,
                0.55,
            )

    def place_midnight_parade(self):
        """Twelve strokes, silver ribbons."""
        self.ground("#0A0D30", "#2A2580", "#6B4FC0")
        self.halo(226, 214, 250, "#9A8CFF", 0.6)
        self.ellipse(226, 214, 196, fill="none", more='stroke="#E8ECFF" stroke-width="7"', opacity=0.9)
        self.ellipse(226, 214, 178, fill="none", more='stroke="#8FE3FF" stroke-width="1.6"', opacity=0.8)
        for i in range(12):
            angle = i * math.pi / 6
            self.path(
                star(
                    226 + 196 * math.sin(angle),
                    214 - 196 * math.cos(angle),
                    22 if i == 0 else 13,
                    5 if i == 0 else 3.4,
                    4,
                ),
                "#fff",
            )
        for x, side, colour in ((14, 1, "#E8ECFF"), (440, -1, "#8FE3FF"), (54, 1, self.second), (404, -1, "#C9D2F4")):
            self.path(
                f"M{x:g} -10C{x + side * 44:g} 60 {x - side * 40:g} 110 {x + side * 6:g} 170"
                f"S{x + side * 44:g} 300 {x - side * 2:g} 360S{x - side * 40:g} 500 {x + side * 10:g} 600",
                stroke=colour,
                width=8,
                opacity=0.85,
            )
        for colour, count in (("#E8ECFF", 22), ("#35D0FF", 14), ("#FF9AD0", 10)):
            self.path(
                "".join(
                    f"M{int(self.random.uniform(0, 452))} {int(self.random.uniform(0, 560))}"
                    f"l{self.random.choice((-5, 5))} {self.random.choice((3, 6))}"
                    for i in range(count)
                ),
                stroke=colour,
                width=5,
                opacity=0.9,
            )

    def place_snowfield_radio(self):
        """One mast, a lot of sky."""
        self.ground("#06203C", "#0E5272", "#4FB8B8", "#D8F2F0")
        self.path(
            "M-10 150C90 90 160 210 250 150S400 90 470 130L470 20C400 -10 330 60 240 40S90 -10 -10 50Z",
            self.linear([(0, self.colour, 0), (1, self.colour, 0.6)]),
            0.8,
        )
        x = 392
        self.path(
            f"M{x - 40} 500L{x} 150L{x + 40} 500M{x - 33} 440L{x + 26} 380"
            f"L{x - 20} 330L{x + 15} 280L{x - 9} 230M{x + 33} 440L{x - 26} 380"
            f"L{x + 20} 330L{x - 15} 280L{x + 9} 230",
            stroke="#0B2A44",
            width=4.5,
        )
        self.path(f"M{x} 150V116", stroke="#0B2A44", width=4)
        self.halo(x, 114, 40, "#FF5D7D", 0.9)
        self.ellipse(x, 114, 6, fill="#FFD0DA")
        for radius in (34, 62, 92, 124):
            self.path(
                f"M{x - radius * 0.8:.0f} {114 - radius * 0.6:.0f}"
                f"C{x - radius * 1.15:.0f} {114 - radius * 0.2:.0f} {x - radius * 1.15:.0f} "
                f"{114 + radius * 0.2:.0f} {x - radius * 0.8:.0f} {114 + radius * 0.6:.0f}",
                stroke="#BFFFF0",
                width=4.4,
                opacity=1 - radius / 170,
            )
            self.path(
                f"M{x + radius * 0.8:.0f} {114 - radius * 0.6:.0f}"
                f"C{x + radius * 1.15:.0f} {114 - radius * 0.2:.0f} {x + radius * 1.15:.0f} "
                f"{114 + radius * 0.2:.0f} {x + radius * 0.8:.0f} {114 + radius * 0.6:.0f}",
                stroke="#BFFFF0",
                width=4.4,
                opacity=1 - radius / 170,
            )
        self.ridge(470, 60, 5, "#8FD0DC", 1, 1)
        self.ridge(520, 50, 4, "#E6F7FA", 1, 3)
        self.spray(50, 4.4, opacity=0.85)
        self.spray(20, 8, opacity=0.5)
        for x in (30, 66, 96):
            self.path(
                f"M{x} 400L{x - 17} 480L{x + 17} 480ZM{x} 430L{x - 22} 506" f"L{x + 22} 506Z",
                "#0F4660",
                0.9,
            )

    def place_street_bloom(self):
        """Painted wall, neon flowers."""
        self.ground("#2A0E4E", "#7A1F8A", "#FF5F93")
        self.bricks(34, 72, "#fff", 0.12)
        self.halo(226, 230, 260, self.second, 0.5)
        for x, y, size, colour in (
            (60, 110, 44, self.colour),
            (396, 150, 54, "#FFD84A"),
            (34, 300, 34, "#35D0FF"),
            (420, 330, 36, self.colour),
            (70, 470, 50, "#FFD84A"),
            (392, 500, 46, "#FF8AC0"),
            (226, 36, 30, "#35D0FF"),
            (140, 40, 20, "#FF8AC0"),
            (318, 48, 22, self.colour),
        ):
            self.begin(f'transform="translate({x} {y}) scale({size / 50:g})"')
            self.path(FLOWER, colour, 0.2)
            self.path(FLOWER, stroke=colour, width=round(450 / size, 1), opacity=0.2)
            self.path(FLOWER, stroke=lighter(colour, 0.35), width=round(165 / size, 1))
            self.ellipse(0, 0, 10, fill=lighter(colour, 0.6))
            self.end()

    def place_juice_bar(self):
        """Shelves of glowing drinks."""
        self.ground("#1A1250", "#4A1F7E", "#C22A8A")
        self.halo(226, 220, 250, "#FF7AC8", 0.6)
        shine = ""
        bottles = {}
        for j, y in enumerate((132, 262, 392, 522)):
            for i, x in enumerate((16, 50, 84, 118, 152, 300, 334, 368, 402, 436)):
                if j and 100 < x < 350:
                    continue
                colour = ("#C6F24A", "#FF4F9A", "#FFD84A", "#35D0FF", "#FF8A4A")[(i * 2 + j * 3) % 5]
                high = 50 + ((i * 7 + j * 5) % 4) * 10
                self.ellipse(x, y - high * 0.5, 30, high * 0.7, self.radial([(0, colour, 0.5), (1, colour, 0)]))
                if (i + j) % 3:
                    bottles[colour] = bottles.get(colour, "") + f"M{x - 12} {y - high}l4 {high}h16l4 -{high}z"
                    shine += f"M{x - 6} {y - high + 8}l3 {high - 18}"
                else:
                    bottles[colour] = (
                        bottles.get(colour, "") + f"M{x - 11} {y}v-{high - 22}c0 -8 7 -8 7 -16v-10h8v10c0 8 7 8 7 16"
                        f"v{high - 22}z"
                    )
                    shine += f"M{x - 6} {y - 6}v-{high - 34}"
        for colour, path in bottles.items():
            self.path(path, colour, 0.92)
        self.path(shine, stroke="#fff", width=3, opacity=0.7)
        for y in (132, 262, 392, 522):
            self.path(f"M-5 {y + 4}H457", stroke="#FFB8DC", width=8)
            self.path(f"M-5 {y + 9}H457", stroke="#2A0E4A", width=4, opacity=0.6)
        self.path("M-4 26H456", stroke=self.colour, width=20, opacity=0.16)
        self.path("M-4 26H456", stroke=lighter(self.colour, 0.4), width=4)

    def place_greenhouse_disco(self):
        """Glass roof, lemon branches, moving dots."""
        self.ground("#0B2440", "#1F6A6A", "#7AC05A", "#F2E25A")
        self.halo(226, 220, 250, "#E8FFC0", 0.5)
        self.path("".join(f"M226 -60L{x} 640" for x in range(-500, 960, 112)), stroke="#E8FFF0", width=3, opacity=0.4)
        self.path(
            "".join(f"M-10 {y}Q226 {y - 110} 462 {y}" for y in (110, 230, 370, 520)),
            stroke="#E8FFF0",
            width=3,
            opacity=0.4,
        )
        for colour, width in (("#FF4F9A", 17), ("#35D0FF", 14), ("#FFF3A0", 12), ("#fff", 8)):
            self.spray(13, width, colour, 0.62, (0, 0, 452, 560), 1)
        for side in (1, -1):
            at = lambda x: x if side > 0 else 452 - x
            self.path(
                f"M{at(30):g} -6C{at(40):g} 60 {at(20):g} 90 {at(34):g} 170M{at(34):g} 60"
                f"C{at(60):g} 80 {at(80):g} 80 {at(96):g} 96",
                stroke="#2A5A3A",
                width=6,
            )
            for x, y, angle in (
                (20, 60, 200),
                (52, 40, -20),
                (90, 60, 10),
                (110, 104, 50),
                (12, 120, 170),
                (54, 130, 20),
                (40, 186, 80),
                (70, 96, 80),
            ):
                angle = math.radians(angle)
                length = 40
                self.path(
                    f"M{at(x):.0f} {y:.0f}"
                    f"Q{at(x + length * 0.6 * math.cos(angle - 0.6)):.0f} "
                    f"{y + length * 0.6 * math.sin(angle - 0.6):.0f} {at(x + length * math.cos(angle)):.0f} "
                    f"{y + length * math.sin(angle):.0f}"
                    f"Q{at(x + length * 0.6 * math.cos(angle + 0.6)):.0f} "
                    f"{y + length * 0.6 * math.sin(angle + 0.6):.0f} {at(x):.0f} {y:.0f}Z",
                    ("#3FA86A", "#2A8A5A")[x % 4 > 1],
                )
            for x, y in ((84, 112), (24, 160), (60, 74)):
                self.ellipse(at(x), y, 17, 20, "#FFD83A")
                self.ellipse(at(x) - 5, y - 7, 5, 6, "#fff", 0.7)

    def place_static_hearts(self):
        """Amplifiers with hearts in chalk."""
        self.ground("#2E0A22", "#8E1A3E", "#F0506A")
        self.halo(226, 210, 280, "#FF8A9A", 0.75)
        for i, (x, y, wide, high) in enumerate(
            (
                (-34, 40, 140, 190),
                (346, 20, 140, 200),
                (-30, 240, 136, 190),
                (350, 232, 140, 196),
                (-34, 440, 140, 200),
                (348, 440, 140, 200),
            )
        ):
            self.add(
                f'<rect x="{x}" y="{y}" width="{wide}" height="{high}" rx="12" '
                f'fill="{self.linear([(0, "#4A3040"), (1, "#1A0D1C")])}"/>'
                f'<rect x="{x + 9}" y="{y + 9}" width="{wide - 18}" height="{high - 18}" rx="6" '
                'fill="#2A1426"/>'
            )
            cx, cy = x + wide / 2, y + high * 0.52
            self.ellipse(cx, cy, 48, fill="#160B18")
            self.ellipse(cx, cy, 48, fill="none", more='stroke="#6A4A5A" stroke-width="4"')
            self.ellipse(cx, cy, 17, fill="#4A2E40")
            colour = ("#FF5D7D", "#fff")[i % 2]
            size = 1.5
            middle = cx + (10 if x < 0 else -10)
            self.path(
                moved(
                    "M 0 17 C -26 0 -22 -20 -10 -18 C -4 -18 0 -12 0 -8 C 0 -12 4 -18 10 -18 C 22 -20 26 0 0 17 Z",
                    lambda dx, dy: (middle + dx * size, cy + dy * size),
                ),
                stroke=colour,
                width=5,
                opacity=0.95,
            )
        for i in range(7):
            y = self.random.uniform(20, 560)
            self.add(
                f'<rect x="{self.random.choice((110, 250, 290))}" y="{int(y)}" '
                f'width="{int(self.random.uniform(30, 90))}" height="{self.random.choice((3, 5, 9))}" '
                f'fill="{self.random.choice((self.colour, self.second))}" '
                f'opacity="{self.random.uniform(0.4, 0.9):.1f}"/>'
            )

    def place_stage_door(self):
        """A lamp over the back door, bricks, rain."""
        self.ground("#0E0A22", "#2A1840", "#6A2448")
        self.bricks(26, 60, "#FF9AB0", 0.17)
        self.path("M30 640V128H250V640Z", "#1A1030")
        self.path("M44 640V142H236V640Z", self.linear([(0, "#8A1E3E"), (1, "#4A1030")]))
        self.path("M58 300V160H130V300ZM150 300V160H222V300ZM58 500V330H130V500ZM150 500V330H222V500Z", INK, 0.25)
        self.path(
            "M140 96L-60 640H340Z", self.linear([(0, "#FFE0A0", 0.75), (0.7, "#FFC07A", 0.12), (1, "#FFC07A", 0)])
        )
        self.path("M104 98C108 66 172 66 176 98Z", "#FF5D7D")
        self.path("M140 70V40H86", stroke="#5A3A5A", width=6)
        self.ellipse(140, 100, 20, 7, "#FFF6DC")
        self.path(star(366, 110, 46, 19), stroke="#FF5D7D", width=14, opacity=0.25)
        self.path(star(366, 110, 46, 19), stroke="#FFC0CC", width=4)
        self.path("M330 184H402M330 200H388", stroke="#6FA8FF", width=5, opacity=0.9)
        self.path(
            "".join(f"M{int(self.random.uniform(0, 460))} {int(self.random.uniform(0, 560))}l-7 26" for i in range(60)),
            stroke="#BFD0FF",
            width=1.8,
            opacity=0.45,
        )

    def place_silver_matinee(self):
        """Leader of an old film."""
        self.ground("#15141C", "#4A4856", "#8C8A98")
        self.ellipse(226, 222, 230, fill="#B9B7C4", opacity=0.35)
        self.ellipse(226, 222, 196, fill="none", more='stroke="#F4F4FA" stroke-width="4"', opacity=0.8)
        self.ellipse(226, 222, 176, fill="none", more='stroke="#F4F4FA" stroke-width="2"', opacity=0.7)
        self.path("M226 0V640M0 222H452", stroke="#F4F4FA", width=2.4, opacity=0.6)
        self.path("M226 222L226 -40L500 -40L500 120Z", "#F4F4FA", 0.16)
        for x in (14, 438):
            self.path(f"M{x} 0V640", stroke="#0C0B12", width=44)
            self.path(
                f"M{x} 12V640",
                stroke="#E8E8F0",
                width=17,
                more='stroke-dasharray="12 24" style="stroke-linecap:butt"',
            )
        self.path(
            "".join(
                f"M{int(self.random.uniform(40, 410))} {int(self.random.uniform(0, 300))}"
                f"v{int(self.random.uniform(40, 260))}"
                for i in range(9)
            ),
            stroke="#fff",
            width=1,
            opacity=0.5,
        )
        self.spray(36, 2.6, "#fff", 0.6, (40, 0, 412, 560))

    def place_paper_wings(self):
        """Folded clouds, planes with dotted trails."""
        self.ground("#2A4AB8", "#6A9AF2", "#FFD0B0")
        self.halo(226, 250, 270, "#FFF6E6", 0.7)
        for x, y, size, side in (
            (64, 118, 1.15, 1),
            (402, 214, 1.25, -1),
            (28, 352, 1.05, 1),
            (424, 430, 1.2, -1),
            (300, 30, 0.8, 1),
            (60, 520, 1.3, -1),
        ):
            self.cloud(x, y, size, side)
        self.path(
            "M-10 250C60 300 110 220 70 190S0 220 30 260M462 110C400 150 380 60 330 90",
            stroke="#fff",
            width=4,
            more='stroke-dasharray="1 13"',
            opacity=0.9,
        )
        for x, y, size, angle in ((118, 40, 34, -24), (30, 262, 27, 150), (350, 112, 36, 190), (428, 330, 26, -60)):
            angle = math.radians(angle)
            placed = lambda a, b: (
                x + (a * math.cos(angle) - b * math.sin(angle)) * size / 20,
                y + (a * math.sin(angle) + b * math.cos(angle)) * size / 20,
            )
            self.path(moved("M 24 0 L -20 -18 L -10 -2 Z", placed), "#fff")
            self.path(moved("M 24 0 L -10 -2 L -14 8 Z", placed), "#6A86D8")
            self.path(moved("M 24 0 L -14 8 L -20 18 Z", placed), "#DCE6FF")

    def place_night_mail(self):
        """Pigeonholes of the sky: moon and letters."""
        self.ground("#0B1240", "#27348E", "#7A5AB8", "#FF9A7A")
        self.halo(110, 120, 170, "#FFE9C4", 0.7)
        self.ellipse(110, 120, 58, fill="#FFF3DC")
        self.ellipse(92, 108, 11, fill="#F2D8B0", opacity=0.6)
        self.ellipse(130, 138, 15, fill="#F2D8B0", opacity=0.5)
        self.spray(40, 2.8, opacity=0.85, box=(0, 0, 452, 330))
        self.spray(9, 5.4, "#FFE9C4", 0.9, (0, 0, 452, 300))
        for x, y, size, turn in (
            (374, 92, 1.15, 14),
            (416, 250, 0.95, -18),
            (40, 280, 1, -12),
            (290, 36, 0.7, -24),
            (30, 440, 1.1, 16),
            (414, 440, 1.1, 10),
        ):
            self.begin(f'transform="translate({x} {y}) rotate({turn}) scale({size:g})"')
            self.add(
                '<path d="M-40 -27H40V27H-40Z" fill="#FFF6E6"/>'
                '<path d="M-40 -27L0 6L40 -27M-40 27L-11 -3M40 27L11 -3" fill="none" stroke="#C8926A" '
                'stroke-width="2.4"/><path d="M24 -21h11v13h-11z" fill="#FF7A4A"/>'
            )
            self.end()
        x = 0
        for wide, high in ((60, 120), (46, 170), (64, 96), (50, 140), (70, 84), (48, 150), (58, 110), (70, 160)):
            self.path(
                f"M{x} 640V{620 - high}L{int(x + wide / 2)} {594 - high}L{x + wide} {620 - high}V640Z",
                "#141A50",
            )
            self.path(
                f"M{int(x + wide * 0.3)} {640 - high}h0M{int(x + wide * 0.7)} {662 - high}h0",
                stroke="#FFD08A",
                width=9,
                opacity=0.9,
            )
            x += wide - 2

    def place_map_makers(self):
        """A table-sized map."""
        self.ground("#FFE7B8", "#F2BE84", "#C8705A")
        for i, (cx, cy) in enumerate(((70, 90), (400, 200), (40, 430))):
            for far in range(1, 6):
                self.path(
                    ring(
                        [
                            (
                                cx + far * (26 + 5 * math.sin(j * 2.1 + i)) * math.cos(j * 0.785),
                                cy + far * (22 + 6 * math.cos(j * 1.7 + i * 2)) * math.sin(j * 0.785),
                            )
                            for j in range(8)
                        ]
                    ),
                    stroke="#B8683E",
                    width=1.8,
                    opacity=0.5,
                )
        self.path(
            "M-10 560C80 500 60 420 130 380S300 360 330 300S460 240 470 120L470 180"
            "C440 290 380 300 350 350S200 420 160 440S120 560 60 640L-10 640Z",
            "#5C9AE8",
            0.75,
        )
        self.path(
            "".join(f"M{x} 0V640" for x in range(42, 452, 92)) + "".join(f"M0 {y}H452" for y in range(30, 640, 92)),
            stroke="#8A4A3A",
            width=1.3,
            opacity=0.32,
        )
        self.path(
            "M24 250C60 200 40 120 120 110S230 30 300 40S420 60 426 90",
            stroke="#E8402E",
            width=5,
            more='stroke-dasharray="13 11"',
        )
        self.path(moved("M0 0L-12 -22C-16 -40 16 -40 12 -22Z", lambda dx, dy: (426 + dx, 92 + dy)), "#E8402E")
        self.ellipse(426, 64, 5)
        self.path("M14 240l20 20M34 240l-20 20", stroke="#E8402E", width=6)
        for i in range(8):
            angle = i * math.pi / 4
            length = 46 if i % 2 == 0 else 27
            self.path(
                f"M392 470L{392 + length * math.sin(angle):.0f} {470 - length * math.cos(angle):.0f}"
                f"L{392 + 10 * math.sin(angle + 0.5):.0f} {470 - 10 * math.cos(angle + 0.5):.0f}Z",
                "#2F4AB8",
            )
            self.path(
                f"M392 470L{392 + length * math.sin(angle):.0f} {470 - length * math.cos(angle):.0f}"
                f"L{392 + 10 * math.sin(angle - 0.5):.0f} {470 - 10 * math.cos(angle - 0.5):.0f}Z",
                "#FFF6E0",
            )
        self.ellipse(226, 240, 210, 230, self.radial([(0, "#FFF6E0", 0.8), (1, "#FFF6E0", 0)]))

    def place_lantern_road(self):
        """Roofs on both sides, a line of lamps uphill."""
        self.ground("#160E38", "#5A1D4E", "#E8643A", "#FFC07A")
        self.spray(24, 2.6, "#FFE9B0", 0.8, (0, 0, 452, 180))
        self.halo(226, 330, 270, "#FFB04A", 0.6)
        for side in (1, -1):
            at = lambda x: x if side > 0 else 452 - x
            for x, y, wide, colour in ((118, 300, 46, "#5A2440"), (84, 240, 62, "#43193A"), (44, 170, 70, "#2E1230")):
                self.path(f"M{at(x):g} 640V{y:g}H{at(-10):g}V640Z", colour)
                self.path(
                    f"M{at(x + 22):g} {y + 2:g}"
                    f"C{at(x + 4):g} {y - 6:g} {at(x - 20):g} {y - 22:g} {at(x - 34):g} {y - 50:g}"
                    f"L{at(-10):g} {y - 50:g}L{at(-10):g} {y + 12:g}"
                    f"C{at(x - 20):g} {y + 12:g} {at(x + 6):g} {y + 10:g} {at(x + 22):g} {y + 2:g}Z",
                    mix(colour, "#FF8A4A", 0.28),
                )
                self.path(
                    f"M{at(x - 22):g} {y + 44:g}h0M{at(x - 22):g} {y + 92:g}h0M{at(x - 22):g} {y + 140:g}h0",
                    stroke="#FFD27A",
                    width=13,
                    opacity=0.9,
                )
        self.lantern_string([(-10, 60), (110, 120), (226, 136), (342, 120), (462, 60)], 9, 15)
        self.lantern_string([(-10, 10), (110, 44), (226, 56), (342, 44), (462, 10)], 7, 11)

    def place_river_market(self):
        """Awning, water, boats."""
        self.ground("#0F3A52", "#2A8A92", "#9AD8B8", "#FFD79A")
        self.halo(226, 250, 250, "#FFF3C4", 0.55)
        self.path(
            "".join(f"M{int(self.random.uniform(-20, 430))} {y}q22 -9 44 0" for y in range(330, 600, 9)),
            stroke="#fff",
            width=2.6,
            opacity=0.5,
        )
        for x, y, side, colour in (
            (64, 350, 1, "#C8402E"),
            (398, 330, -1, "#2F4A8A"),
            (40, 520, 1, "#E8A03A"),
            (420, 490, -1, "#8A2A5A"),
        ):
            at = lambda dx: x + side * dx
            self.path(
                f"M{at(-70):g} {y - 8:g}C{at(-30):g} {y + 6:g} {at(30):g} {y + 6:g} {at(74):g} {y - 16:g}"
                f"L{at(52):g} {y + 24:g}C{at(20):g} {y + 34:g} {at(-20):g} {y + 34:g} {at(-54):g} {y + 22:g}Z",
                colour,
            )
            self.path(f"M{at(-6):g} {y:g}V{y - 70:g}L{at(46):g} {y - 8:g}Z", "#FFF3DC", 0.95)
            self.path(f"M{at(-6):g} {y + 2:g}V{y - 78:g}", stroke="#5A3020", width=4)
        for i in range(-1, 9):
            x = i * 58 - 12
            colour = ("#E8402E", "#FFF3DC")[i % 2]
            self.path(f"M{x} -10H{x + 58}V62C{x + 58} 88 {x} 88 {x} 62Z", colour)
            self.path(f"M{x} 62C{x} 88 {x + 58} 88 {x + 58} 62", stroke=INK, width=2, opacity=0.25)
        self.path("M-5 -5H457V26H-5Z", INK, 0.25)

    def place_embers_and_silk(self):
        """Hanging silk, sparks that climb."""
        self.ground("#0C0714", "#2E0E22", "#8A2E1E")
        self.halo(226, 520, 300, "#FF7A2E", 0.6)
        for i, (x, wide, colour) in enumerate(
            (
                (-30, 110, "#5A1428"),
                (70, 80, "#3A0F24"),
                (330, 90, "#4A1226"),
                (400, 110, "#6A1A28"),
                (150, 60, "#2A0C1E"),
                (250, 70, "#2E0E20"),
            )
        ):
            cloth = (
                f"M{x} -10C{x + 40} 160 {x - 36} 300 {x + 14} 470L{x + wide + 10} 440"
                f"C{x + wide - 30} 300 {x + wide + 44} 160 {x + wide} -10Z"
            )
            self.path(
                cloth,
                self.linear([(0, darker(colour, 0.5)), (0.5, lighter(colour, 0.06)), (1, mix(colour, "#FF7A2E", 0.5))]),
            )
            self.path(
                f"M{x + 14} 470Q{int(x + wide * 0.6)} 476 {x + wide + 10} 440", stroke="#FF8A3A", width=10, opacity=0.3
            )
            self.path(f"M{x + 14} 470Q{int(x + wide * 0.6)} 476 {x + wide + 10} 440", stroke="#FFD08A", width=3)
            self.path(
                f"M{int(x + wide * 0.4)} -10C{int(x + wide * 0.4 + 40)} 160 {int(x + wide * 0.4 - 36)} "
                f"300 {int(x + wide * 0.4 + 12)} 440",
                stroke="#FFB08A",
                width=3,
                opacity=0.16,
            )
        for count, wide, colour, opacity in (
            (40, 3.4, "#FFB04A", 0.9),
            (16, 6, "#FF7A2E", 0.8),
            (8, 13, "#FF6A2E", 0.28),
        ):
            self.spray(count, wide, colour, opacity)

    def place_rehearsal_room(self):
        """Mirror wall, barre, tape on the floor."""
        wall = mix("#3A3670", self.colour, 0.16)
        self.ground(lighter(wall, 0.10), lighter(wall, 0.30), mix(wall, self.second, 0.25))
        glass = [(0, mix("#BFD0F4", self.colour, 0.18)), (1, mix("#6A78B8", self.second, 0.22))]
        for x in (-60, 78, 216, 354):
            self.add(f'<rect x="{x}" y="44" width="130" height="392" fill="{self.linear(glass, 0, 0, 0.4, 1)}"/>')
            self.path(f"M{x + 14} 436L{x + 74} 44H{x + 98}L{x + 38} 436Z", "#fff", 0.22)
            self.path(f"M{x + 52} 436L{x + 112} 44H{x + 119}L{x + 59} 436Z", "#fff", 0.16)
        self.add(
            f'<rect y="14" width="452" height="16" fill="{self.colour}"/>'
            f'<rect y="30" width="452" height="5" fill="{self.second}"/>'
        )
        self.path("M-5 330H457", stroke="#6A4A34", width=11)
        self.path("M-5 327H457", stroke="#F2CE9A", width=5)
        self.path("M60 330v24M392 330v24", stroke="#4A3A5A", width=6)
        self.add(f'<rect y="436" width="452" height="200" fill="{self.linear([(0, "#C88A5A"), (1, "#7A4A44")])}"/>')
        self.path(
            "".join(f"M{int(226 + (x - 226) * 0.4)} 436L{x} 640" for x in range(-324, 800, 76)),
            stroke=INK,
            width=1.8,
            opacity=0.28,
        )
        for x, y, colour in (
            (58, 478, self.colour),
            (398, 500, self.second),
            (30, 590, self.second),
            (420, 596, self.colour),
        ):
            self.path(f"M{x - 15} {y - 8}l30 16M{x + 13} {y - 8}l-26 17", stroke=colour, width=8)
        self.ellipse(226, 230, 220, 240, self.radial([(0, "#fff", 0.5), (1, "#fff", 0)]))
