"""Arms and hands."""

import math

from figure.clothes import Clothes
from pen import INK, brightness, lighter, mix, moved, smooth, xy


# every finger is a round stroke; from thumb to little finger: points, width; the wrist at 0,0, fingers up
FINGERS = {
    "open": [
        ([(13, -14), (27, -26), (36, -42)], 11.5),
        ([(13, -38), (19, -60), (21, -76)], 10.6),
        ([(4, -42), (6, -68), (6, -86)], 10.8),
        ([(-6, -41), (-8, -64), (-10, -80)], 10.4),
        ([(-15, -35), (-21, -53), (-25, -66)], 9.2),
    ],
    "peace": [
        ([(-9, -36), (-8, -22)], 11),
        ([(-17, -31), (-14, -19)], 10),
        ([(12, -36), (20, -60), (26, -80)], 10.8),
        ([(3, -40), (-1, -66), (-4, -88)], 10.8),
        ([(15, -10), (6, -20), (-8, -22)], 11.5),
    ],
    "point": [
        ([(2, -38), (2, -23)], 11.4),
        ([(-8, -36), (-7, -22)], 11),
        ([(-17, -31), (-14, -19)], 10),
        ([(12, -36), (14, -62), (14, -84)], 11),
        ([(15, -8), (11, -22), (0, -26)], 11.5),
    ],
    "cup": [
        ([(-14, -32), (-17, -48), (-14, -62)], 9.6),
        ([(-6, -38), (-7, -58), (-3, -73)], 10.6),
        ([(4, -40), (4, -62), (8, -77)], 10.8),
        ([(14, -36), (15, -57), (18, -70)], 10.6),
    ],
    "flat": [
        ([(-15, -30), (-17, -48), (-16, -60)], 9.6),
        ([(-6, -38), (-7, -60), (-6, -74)], 10.6),
        ([(4, -40), (4, -64), (4, -78)], 10.8),
        ([(14, -36), (14, -58), (14, -70)], 10.6),
    ],
}


class Hands(Clothes):
    def __init__(self, look):
        super().__init__(look)
        self.arms = []  # which elements are arms and hands

    def forearm(self, x0, y0, x1, y1, at_wrist, at_elbow, rim=1):
        first = len(self.elements)
        bare = self.bare_arms or self.look.rolled
        colour = self.skin if bare else self.sleeve
        length = math.hypot(x1 - x0, y1 - y0)
        across_x, across_y = -(y1 - y0) / length, (x1 - x0) / length
        left = [
            (x0 + across_x * at_wrist, y0 + across_y * at_wrist),
            ((x0 * 0.6 + x1 * 0.4) + across_x * at_elbow * 0.94, (y0 * 0.6 + y1 * 0.4) + across_y * at_elbow * 0.94),
            (x1 + across_x * at_elbow, y1 + across_y * at_elbow),
        ]
        right = [
            (x1 - across_x * at_elbow, y1 - across_y * at_elbow),
            ((x0 * 0.6 + x1 * 0.4) - across_x * at_elbow * 0.94, (y0 * 0.6 + y1 * 0.4) - across_y * at_elbow * 0.94),
            (x0 - across_x * at_wrist, y0 - across_y * at_wrist),
        ]
        shape = f"M{xy(left[0])}" + smooth(left) + f"L{xy(right[0])}" + smooth(right) + "Z"
        self.path(shape, INK, 0.28 if rim else 0.2, more=f'transform="translate({9 if rim else 0} 7)"')
        self.path(
            shape,
            self.linear(
                [
                    (0, lighter(colour, 0.10)),
                    (0.45, colour),
                    (1, mix(colour, self.shade if bare else "#4A3E9A" if brightness(colour) > 0.62 else INK, 0.42)),
                ],
                0,
                0,
                1,
                0.3,
            ),
        )
        if rim:
            self.rim_light(shape, 7, 0.9, 0.3)
        if self.look.print and not bare:
            self.clip(shape)
            if self.look.print != "route":
                self.draw_print(self.look.print, min(x0, x1) - 50, int(min(y0, y1)) - 10, max(x0, x1) + 50, 640)
            self.end()
            self.rim_light(shape, 7, 0.9, 0.3)
        if self.look.rolled and not self.bare_arms:
            cuff = lambda t, across: (
                x0 + (x1 - x0) * t + across_x * across * (at_wrist + (at_elbow - at_wrist) * t + 7),
                y0 + (y1 - y0) * t + across_y * across * (at_wrist + (at_elbow - at_wrist) * t + 7),
            )
            turned_up = f"M{xy(cuff(0.62, 1))}L{xy(cuff(1.1, 1.1))}L{xy(cuff(1.1, -1.1))}L{xy(cuff(0.62, -1))}Z"
            self.path(turned_up, self.sleeve)
            self.path(
                f"M{xy(cuff(0.62, 0.94))}L{xy(cuff(0.62, -0.94))}M{xy(cuff(0.72, 0.96))}L{xy(cuff(0.72, -0.96))}",
                stroke=lighter(self.sleeve, 0.3),
                width=4,
            )
        if not bare:
            sleeve = lambda t, across: (
                x0 + (x1 - x0) * t + across_x * across * (at_wrist + (at_elbow - at_wrist) * t * 1.6),
                y0 + (y1 - y0) * t + across_y * across * (at_wrist + (at_elbow - at_wrist) * t * 1.6),
            )
            accent = self.accent
            self.path(f"M{xy(sleeve(0.10, 1))}L{xy(sleeve(0.10, -1))}", stroke=accent, width=4.5)
            self.clip(shape)
            for t in (0.34, 0.52, 0.72):
                self.path(
                    f"M{xy(sleeve(t, 1.2))}L{xy(sleeve(t + 0.05, -0.1))}L{xy(sleeve(t + 0.09, 1.2))}Z",
                    "#4A3E9A" if brightness(colour) > 0.62 else INK,
                    0.2,
                )
            self.end()
        self.arms.append(range(first, len(self.elements)))

    def hand(self, kind, x, y, turn=0, side=1, size=1.22):
        """side = 1: thumb on the right of the picture. Palm to the viewer except for cup and flat."""
        first = len(self.elements)
        skin = self.skin
        mid = mix(skin, self.hand_shade, 0.45)
        line = self.hand_line
        self.begin(f'transform="translate({x:g} {y:g}) rotate({turn:g}) scale({size * side:g} {size:g})"')
        back = kind in ("cup", "flat")
        if kind == "heart":  # thumb and forefinger crossed
            fingers = [
                ([(2, -38), (2, -23)], 11.4),
                ([(-8, -36), (-7, -22)], 11),
                ([(-17, -31), (-14, -19)], 10),
                ([(13, -32), (14, -52), (3, -68)], 11),
                ([(15, -8), (22, -30), (17, -50), (24, -66)], 11.2),
            ]
        else:
            fingers = FINGERS[kind]

        def draw_finger(points, width):
            shape = f"M{xy(points[0])}" + smooth(points)
            self.path(shape, stroke=line, width=width + 2.6)
            self.path(
                shape,
                stroke=self.linear([(0, skin), (1, mix(skin, self.hand_shade, 0.28))], 0, -90, 0, 0, True),
                width=width,
            )

        palm = (
            "M -13 12 C -16 0 -22 -10 -21 -26 C -21 -36 -16 -40 -8 -42 C 0 -44 12 -43 18 -37 "
            "C 21 -28 20 -14 14 -2 L 13 12 Z"
        )

        def draw_palm():
            self.path(palm, line, more=f'stroke="{line}" stroke-width="2.4"')
            self.path(palm, self.linear([(0, skin), (1, mid)], 0, -44, 0, 12, True))

        long = [finger for finger in fingers if min(point[1] for point in finger[0]) < -50]
        folded = [finger for finger in fingers if finger not in long]
        if kind == "heart":
            long, folded = long[:0], folded + long
        if back:
            draw_palm()
            for finger in long:
                draw_finger(*finger)
            self.path(
                "M -12 -30 C -8 -33 -4 -33 -1 -31 M 2 -33 C 6 -35 10 -34 13 -31", stroke=line, width=1.4, opacity=0.35
            )
        else:
            for finger in long:
                draw_finger(*finger)
            draw_palm()
            if kind == "open":
                self.path("M 12 -6 C 4 -12 2 -22 6 -32", stroke=line, width=1.6, opacity=0.4)
            for finger in folded:
                draw_finger(*finger)
        if back:
            for points, width in long:
                tip_x, tip_y = points[-1]
                self.ellipse(
                    tip_x + (tip_x - points[-2][0]) * 0.1,
                    tip_y - 0.5,
                    width * 0.30,
                    width * 0.36,
                    self.look.nail or lighter(skin, 0.5),
                    0.9,
                )
        self.end()
        if kind == "heart":
            colour = self.rim[0]
            angle = math.radians(turn)
            heart_x, heart_y = x + (size * side * 14) * math.cos(angle) + 96 * size * math.sin(
                angle
            ), y + size * side * 14 * math.sin(angle) - 96 * size * math.cos(angle)
            self.path(
                moved(
                    "M 0 9 C -13 0 -11 -10 -5 -9 C -2 -9 0 -6 0 -4 C 0 -6 2 -9 5 -9 C 11 -10 13 0 0 9 Z",
                    lambda dx, dy: (heart_x + dx * 1.5, heart_y + dy * 1.5),
                ),
                lighter(colour, 0.15),
            )
        self.arms.append(range(first, len(self.elements)))

    def fist(self, x, y, turn, side=1, size=1.2, item="", thumb=1):
        """A hand closed round a rod; the rod runs along the local y axis."""
        first = len(self.elements)
        skin, shade = self.skin, self.hand_shade
        self.begin(f'transform="translate({x:g} {y:g}) rotate({turn:g}) scale({size * side:g} {size:g})"')
        self.path(
            "M -20 -20 C -31 -6 -31 20 -22 32 C -8 40 12 38 18 28 L 20 -18 C 8 -28 -10 -28 -20 -20 Z",
            mix(skin, shade, 0.8),
        )
        self.add(item)
        if thumb:
            self.path("M -24 8 C -26 -8 -18 -24 -6 -31 C 0 -34 6 -28 2 -22 C -6 -14 -8 -2 -10 12 Z", skin)
        for i, width in enumerate((37, 39, 37, 32)):
            top = -21 + i * 12.6
            self.add(
                f'<rect x="-17" y="{top:g}" width="{width:g}" height="13.4" rx="6.7" '
                f'fill="{self.linear([(0, skin), (0.6, mix(skin, shade, 0.25)), (1, shade)], 0, 0, 1, 0)}"/>'
                f'<path d="M-10 {top + 13:g}H{width - 20:g}" stroke="{self.hand_line}" stroke-width="1.6" '
                'stroke-linecap="round" opacity=".55"/>'
            )
        self.end()
        self.arms.append(range(first, len(self.elements)))

    def raised(self, kind, x, y, turn=0, side=1, thumb=1, size=1.22, elbow=None):
        """Forearm from the lower edge to a hand at x, y, on this side of the picture."""
        angle = math.radians(turn)
        wrist_x, wrist_y = x - math.sin(angle) * 6, y + math.cos(angle) * 8
        elbow = elbow if elbow is not None else x + side * 46 + math.sin(-angle) * 60
        self.forearm(wrist_x, wrist_y, elbow, 664, 18.5 if self.look.man else 16.5, 37)
        self.hand(kind, x, y, turn, thumb, size)

    def crossed(self, side=1):
        """Arms crossed: far forearm first, its hand under the other arm, near hand on the sleeve."""
        body = f'transform="translate(226 411) rotate({self.look.lean:g} 0 240) scale(1.2)"'
        half = self.shoulders * 1.2
        thick = 31 if self.look.man else 26
        top = 530
        colour = self.skin if self.bare_arms else self.sleeve
        dark = mix(colour, self.shade if self.bare_arms else "#4A3E9A" if brightness(colour) > 0.62 else INK, 0.40)
        elbow = lambda x, y: self.ellipse(x, y, thick + 7, fill=lighter(colour, 0.09) if x < 226 else dark)
        elbow(226 + side * (half + 6), top + 74)
        self.forearm(226 - side * (half - 30), top + 14, 226 + side * (half + 6), top + 74, thick - 5, thick + 7, 0)
        if not self.bare_arms:
            self.begin(body)
            sleeve = self.arm(-side, 6)
            self.clip(
                self.fitted(
                    f"M {self.shoulders - 26:g} -40 L {self.shoulders + 70:g} -40 "
                    f"L {self.shoulders + 70:g} 210 L {self.shoulders - 34:g} 210 Z",
                    -side,
                )
            )
            self.path(sleeve, self.fabric(self.sleeve))
            self.end()
            self.rim_light(sleeve, 6, 0.9, 0.35, -side)
            self.end()
        elbow(226 - side * (half + 4), top + 78)
        self.forearm(226 + side * (half - 98), top + 14, 226 - side * (half + 4), top + 78, thick - 7, thick + 7, 0)
        self.hand("flat", 226 + side * (half - 102), top + 14, side * 80, side, 1.14)

    def basket(self, side):
        """A full basket in both hands, at the lower edge."""
        self.begin('transform="translate(0 -14)"')
        x = 226 + side * 8
        colours = (("#FF8A3A", "#E8402E", "#FFC94A"), ("#C6E24A", "#FF8A3A", "#B02A5A"))[
            len(self.look.who or self.look.id) % 2
        ]
        for i, (dx, y, size) in enumerate(
            (
                (-92, 560, 25),
                (-50, 546, 28),
                (-4, 540, 30),
                (44, 546, 28),
                (88, 560, 25),
                (-72, 584, 24),
                (-26, 574, 27),
                (24, 574, 27),
                (70, 584, 24),
            )
        ):
            colour = colours[i % 3]
            self.ellipse(
                x + dx,
                y,
                size,
                fill=self.radial(
                    [(0, lighter(colour, 0.45)), (0.55, colour), (1, mix(colour, "#6A1030", 0.4))], 0.38, 0.3, 0.75
                ),
            )
            self.path(f"M{x + dx:g} {y - size + 3:g}q4 -12 16 -12q-3 12 -16 12z", "#4BA86A")
        for end in (-1, 1):
            self.forearm(x + end * 122, 604, x + end * 214, 668, 18, 34)
        shape = (
            f"M {x - 126:g} 584 C {x - 60:g} 602 {x + 60:g} 602 {x + 126:g} 584 L {x + 108:g} 660 L {x - 108:g} 660 Z"
        )
        self.path(shape, self.linear([(0, "#D89A56"), (1, "#8A5230")]))
        self.clip(shape)
        self.path(
            "".join(f"M{x - 120:g} {y:g}q60 18 120 18t120 -18" for y in range(606, 660, 15)),
            stroke="#5A3020",
            width=3,
            opacity=0.5,
        )
        self.path("".join(f"M{x - 112 + i * 16:g} 590v70" for i in range(15)), stroke="#FFE0A8", width=5, opacity=0.28)
        self.end()
        self.path(f"M {x - 128:g} 584 C {x - 60:g} 602 {x + 60:g} 602 {x + 128:g} 584", stroke="#F0BE7A", width=10)
        for end in (-1, 1):
            hand = x + end * 102
            self.path(
                f"M{hand + end * 34:g} 600C{hand + end * 34:g} 566 {hand - end * 10:g} 566 "
                f"{hand - end * 26:g} 588L{hand - end * 18:g} 612Z",
                self.skin,
            )
            for i in range(4):
                shape = f"M{hand + end * (21 - i * 13.4):.1f} {584 + i * 1.8 - (i in (1, 2)) * 2:.1f}l{-end * 3} 21"
                self.path(shape, stroke=mix(self.skin, self.hand_line, 0.75), width=15.6)
                self.path(
                    shape,
                    stroke=self.linear(
                        [(0, self.skin), (1, mix(self.skin, self.hand_shade, 0.5))], 0, 570, 0, 620, True
                    ),
                    width=13.4,
                )
        self.end()
