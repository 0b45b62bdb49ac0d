"""What hands say, and what they hold: a prop_ for a song, an item_ in a fist."""

import math

from figure.hands import Hands
from pen import INK, darker, lighter, mix


# of a raised hand: its fingers, how far from the middle and how high it is, how it is turned
RAISED = dict(
    peace=("peace", 140, 452, 10),
    wave=("open", 146, 446, 14),
    point=("point", 138, 452, 6),
    heart=("heart", 126, 486, -4),
)
# things in a fist, and how they are turned
HELD = dict(glass=6, letter=12, lamp=2, pen=12, map=14, fruit=0, bottle=12, sticks=12, spoons=12, flowers=8)


class Poses(Hands):
    def draw_pose(self):
        side, (right, down) = self.look.hand, self.look.hand_moved
        for kind in self.look.pose.split():
            if kind in RAISED:
                fingers, x, y, turn = RAISED[kind]
                self.raised(fingers, 226 + side * (x + right), y + down, side * turn, side, -side)
            elif kind in HELD:
                self.hold(kind, 226 + side * (132 + right), 486 + down)
            else:
                self.draw_kind("pose", kind, side, right, down)

    def hold(self, kind, x, y):
        side = self.look.hand
        self.forearm(x + side * 8, y + 34, x + side * 44, 664, 21, 37)
        thing = self.thing(kind)
        if kind == "lamp":
            thing = f'<g transform="scale(-1 1)">{thing}</g>'
        self.fist(x, y, side * HELD[kind], -side, 1.14, thing)

    def thing(self, kind):
        """What lies in a fist, drawn along the rod that it closes round: up is negative."""
        return self.draw_kind("item", kind)

    def pose_aim(self, side, right, down):
        self.raised("point", 226 + side * (118 + right), 506 + down, side * 58, side, -side, elbow=226 + side * 60)

    def pose_thumb(self, side, right, down):
        x, y = 226 + side * (134 + right), 476 + down
        self.forearm(x + side * 8, y + 34, x + side * 44, 664, 21, 37)
        thumb = "M-9 -8C-12 -24 -10 -40 -5 -57"
        drawn = (
            f'<path d="{thumb}" fill="none" stroke="{self.hand_line}" stroke-width="19"/>'
            f'<path d="{thumb}" fill="none" stroke="{self.skin}" stroke-width="16.5"/>'
        )
        self.fist(x, y, side * 6, -side, 1.16, drawn, thumb=False)

    def pose_ear(self, side, right, down):
        thumb = 1 if side < 0 else -1
        self.raised("cup", 226 + side * (126 + right), 300 + down, -side * 14, side, thumb, 1.16, 226 + side * 206)

    def pose_salute(self, side, right, down):
        thumb = 1 if side < 0 else -1
        self.raised("flat", 226 + side * (142 + right), 226 + down, -side * 46, side, thumb, 1.12, 226 + side * 214)

    def pose_crossed(self, side, *_):
        self.crossed(side)

    def pose_basket(self, side, *_):
        self.basket(side)

    def draw_prop(self):
        if self.look.prop in ("mic", "guitar"):
            self.draw_kind("prop", self.look.prop)

    def prop_mic(self):
        x, y = 226 + self.look.hand * (76 if self.look.mouth != "sing" else 62), 482 - (
            20 if self.look.mouth == "sing" else 0
        )
        turn = -self.look.hand * 17
        mic = (
            '<path d="M-7.5 -60H7.5L6 46H-6Z" '
            f'fill="{self.linear([(0, "#EEF0FF"), (0.4, "#A9AFD6"), (1, "#4A4E7A")], 0, 0, 1, 0)}"/>'
            f'<rect x="-8.5" y="-62" width="17" height="7" rx="2" fill="{self.accent}"/>'
            f'<circle cy="-75" r="16.5" fill="{self.linear([(0, "#C9CDEB"), (1, "#3A3D68")], 0, 0, 1, 1)}"/>'
            '<path d="M-14 -82C-6 -76 6 -76 14 -82M-16.4 -74C-6 -68 6 -68 16.4 -74M-13 -65'
            "C-5 -61 5 -61 13 -65M-6 -90C-10 -80 -10 -70 -6 -60M6 -90"
            'C10 -80 10 -70 6 -60" stroke="#fff" stroke-width="1.3" opacity=".38" fill="none"/>'
            '<circle cx="-5.5" cy="-81" r="4.6" fill="#fff" opacity=".55"/>'
        )
        self.forearm(x + self.look.hand * 9, y + 34, x + self.look.hand * 62, 660, 21, 37)
        self.fist(x, y, turn, -self.look.hand, 1.18, mic)

    def prop_guitar(self):
        colour = self.look.guitar or self.accent
        self.begin(
            f'transform="translate({226 - self.look.hand * -120:g} 610) scale({-self.look.hand:g} 1) rotate(-27)"'
        )
        self.path(
            "M -118 -34 L -20 -74 C 10 -84 26 -70 34 -52 L 92 -44 C 102 -42 104 -32 96 -26 L 62 0 "
            "L 84 34 C 90 44 82 54 70 52 L 20 44 C 4 78 -18 84 -40 74 L -124 30 Z",
            self.linear([(0, lighter(colour, 0.30)), (0.5, colour), (1, darker(colour, 0.5))]),
        )
        self.path("M -92 -24 L -14 -54 L 50 -34 L 34 0 L 46 34 L -12 28 L -36 54 L -96 22 Z", darker(colour, 0.55), 0.9)
        self.path("M -92 -24 L -14 -54 L 50 -34", stroke=self.accent, width=2.4)
        self.add(
            '<rect x="30" y="-8" width="270" height="17" rx="4" fill="#3A2434"/>'
            f'<path d="M296 -10L336 -17L372 -4L340 16L296 11Z" fill="{colour}"/>'
        )
        for i in range(13):
            self.add(f'<rect x="{70 + i * 17.6:g}" y="-8" width="1.6" height="17" fill="#C9CDEB"/>')
        for i in range(3):
            self.add(
                f'<circle cx="{312 + i * 15:g}" cy="-21" r="4" fill="#E8EAF8"/>'
                f'<rect x="{-44 + i * 28:g}" y="-26" width="12" height="52" rx="4" '
                f'fill="{INK if i < 3 else colour}"/>'
            )
        self.path("M -60 -3.5 L 350 -4 M -60 .5 L 350 0 M -60 4.5 L 350 4", stroke="#fff", width=1, opacity=0.7)
        self.end()
        x, y = 226 + self.look.hand * 120, 610
        cos, sin = math.cos(math.radians(27)), math.sin(math.radians(27))
        hand_x, hand_y = x - self.look.hand * 222 * cos, y - 222 * sin
        self.forearm(hand_x - self.look.hand * 6, hand_y + 32, hand_x - self.look.hand * 22, 664, 21, 36)
        self.fist(hand_x, hand_y, -self.look.hand * 63, self.look.hand, 1.06)

    def item_glass(self):
        colour = self.look.drink or self.rim[0]
        return (
            '<path d="M-19 -66H19L13 40H-13Z" fill="#fff" opacity=".28"/>'
            '<path d="M-17.5 -44H17.5L12.500 37H-12.500Z" '
            f'fill="{self.linear([(0, lighter(colour, 0.5)), (1, colour)])}"/>'
            '<path d="M-8 -44L-18 -98L-34 -102" fill="none" stroke="#fff" stroke-width="5"/>'
            '<path d="M-19 -66H19" stroke="#fff" stroke-width="2.500"/>'
            f'<circle cx="17" cy="-66" r="14" fill="{mix(colour, "#FFD84A", 0.5)}"/>'
            '<circle cx="17" cy="-66" r="10.500" fill="#FFFBD6"/>'
            f'<path d="M17 -75V-57M9 -70L25 -62M9 -62L25 -70" stroke="{mix(colour, "#FFD84A", 0.5)}" '
            'stroke-width="2"/><path d="M-11 -38L-9 20" stroke="#fff" stroke-width="4" '
            'stroke-linecap="round" opacity=".7"/>'
        )

    def item_letter(self):
        return (
            '<g transform="translate(2 -58) rotate(-14)"><path d="M-42 -28H42V28H-42Z" fill="#FFF6E6"/>'
            '<path d="M-42 -28L0 6L42 -28M-42 28L-12 -3M42 28L12 -3" fill="none" stroke="#D8A878" '
            f'stroke-width="2.400"/><circle cy="5" r="8.500" fill="{self.accent}"/></g>'
        )

    def item_lamp(self):
        return (
            '<path d="M-3.500 -128H3.500V60H-3.500Z" fill="#6A3420"/>'
            '<path d="M0 -126H46" stroke="#6A3420" stroke-width="6" stroke-linecap="round"/>'
            f'<path d="M44 -126V-112" stroke="{self.accent}" stroke-width="2.400"/>'
            '<circle cx="44" cy="-80" r="64" '
            f'fill="{self.radial([(0, "#FFC94A", 0.55), (1, "#FF6A3D", 0)])}"/>'
            '<path d="M33 -110H55C78 -96 78 -64 55 -50H33C10 -64 10 -96 33 -110Z" '
            f'fill="{self.linear([(0, "#FF6A3D"), (0.5, "#FFE9A0"), (1, "#FF6A3D")])}"/>'
            '<path d="M44 -110V-50M38 -110C24 -96 24 -64 38 -50M50 -110C64 -96 64 -64 50 -50" fill="none" '
            'stroke="#B8401E" stroke-width="1.600" opacity=".6"/>'
            '<path d="M32 -114H56V-108H32ZM32 -52H56V-46H32Z" fill="#3A1420"/>'
            f'<path d="M44 -46V-28" stroke="{self.accent}" stroke-width="4"/>'
        )

    def item_pen(self):
        return (
            '<path d="M-4.500 -54H4.500V52H-4.500Z" '
            f'fill="{self.linear([(0, lighter(self.accent, 0.3)), (1, self.accent)], 0, 0, 1, 0)}"/><path d="'
            "M-4.500 -54L0 -76"
            'L4.500 -54Z" fill="#FFE3C0"/><path d="M-1.600 -68L0 -77L1.600 -68Z" fill="#2A1F4A"/>'
        )

    def item_map(self):
        return (
            '<path d="M-15 -84C-15 -92 15 -92 15 -84V74C15 82 -15 82 -15 74Z" '
            f'fill="{self.linear([(0, "#FFF0CC"), (0.5, "#F2D9A8"), (1, "#C8945A")], 0, 0, 1, 0)}"/>'
            '<ellipse cy="-84" rx="15" ry="6" fill="#FFF6E0"/>'
            '<path d="M-7 -84C-4 -88 6 -87 6 -84C5 -82 -1 -82 -1 -84" fill="none" stroke="#B8804A" '
            f'stroke-width="1.800"/><path d="M-15 -48H15V-38H-15Z" fill="{self.accent}"/>'
        )

    def item_fruit(self):
        return (
            '<circle cx="0" cy="-44" r="32" fill="%s"/>'
            '<path d="M0 -74C4 -90 20 -94 32 -88C28 -76 14 -70 0 -74Z" fill="#4BA86A"/>'
            '<ellipse cx="-11" cy="-55" rx="8" ry="6" fill="#fff" opacity=".6"/>'
            % self.radial(
                [
                    (0, "#FFC86A"),
                    (0.6, self.look.fruit),
                    (1, mix(self.look.fruit, "#8A1A3A", 0.45)),
                ],
                0.4,
                0.35,
                0.7,
            )
        )

    def item_bottle(self):
        return (
            '<path d="M-13 -56C-13 -64 -8 -66 -8 -72H8C8 -66 13 -64 13 -56V44H-13Z" '
            f'fill="{self.linear([(0, lighter(self.rim[0], 0.6), 0.95), (1, self.rim[0], 0.85)])}"/>'
            f'<path d="M-9 -82H9V-71H-9Z" fill="{self.accent}"/>'
            '<path d="M-8 -52V30" stroke="#fff" stroke-width="3.600" stroke-linecap="round" opacity=".6"/>'
        )

    def item_sticks(self):
        return (
            '<g fill="none" stroke-linecap="round">'
            '<path d="M-4 60L-16 -104" stroke="#8A5A34" stroke-width="9"/>'
            '<path d="M4 60L22 -100" stroke="#8A5A34" stroke-width="9"/>'
            '<path d="M-4 60L-16 -104M4 60L22 -100" stroke="#E8BC82" stroke-width="6"/></g>'
            '<circle cx="-16" cy="-106" r="7" fill="#F2D2A0"/>'
            '<circle cx="22" cy="-102" r="7" fill="#F2D2A0"/>'
        )

    def item_spoons(self):
        return (
            '<path d="M-5 50L-8 -54M6 50L12 -52" stroke="#B9BFE0" stroke-width="6" stroke-linecap="round"/>'
            '<ellipse cx="-10" cy="-74" rx="13" ry="21" fill="%s" transform="rotate(-4 -10 -74)"/>'
            '<ellipse cx="17" cy="-72" rx="13" ry="21" fill="%s" transform="rotate(8 17 -72)"/>'
            % ((self.linear([(0, "#FFFFFF"), (1, "#8A90BC")], 0, 0, 1, 1),) * 2)
        )

    def item_flowers(self):
        parts = (
            '<path d="M-14 40L-20 -30M0 40V-40M12 40L22 -30" stroke="#3FA86A" stroke-width="4"/>'
            '<path d="M-26 -14L26 -14L13 34H-13Z" fill="#FFF3E0"/>'
        )
        for x, y, colour in (
            (-26, -44, self.rim[0]),
            (24, -46, self.rim[1]),
            (-2, -62, self.accent),
            (-12, -30, "#FFFFFF"),
            (14, -28, self.accent),
        ):
            parts += (
                '<path d="%s" stroke="%s" stroke-width="15" stroke-linecap="round"/>'
                '<circle cx="%g" cy="%g" r="5.500" fill="#FFF3C4"/>'
                % (
                    "".join(
                        f"M{x + 9 * math.cos(i * 1.2566):.1f} {y + 9 * math.sin(i * 1.2566):.1f}h0" for i in range(5)
                    ),
                    colour,
                    x,
                    y,
                )
            )
        return parts

    def item_comb(self):
        return f'<path d="M-6 -70H6V50H-6Z" fill="{self.accent}"/>'

    def headset(self):
        if "headset" not in (self.look.prop or "").split():
            return
        side = -1 if self.turned > 0 else 1
        x = side * 74 - self.turned * 10
        mouth_x, mouth_y = self.on_head(side * 30, 62, 6)
        self.path(
            f"M{x + side * 6:.1f} 4C{x + side * 2:.1f} 40 {mouth_x + side * 26:.1f} {mouth_y + 4:.1f} "
            f"{mouth_x:.1f} {mouth_y:.1f}",
            stroke=INK,
            width=4,
        )
        self.path(
            f"M{x + side * 6:.1f} 4C{x + side * 2:.1f} 40 {mouth_x + side * 26:.1f} {mouth_y + 4:.1f} "
            f"{mouth_x:.1f} {mouth_y:.1f}",
            stroke="#EDEFFF",
            width=2,
        )
        self.ellipse(mouth_x, mouth_y, 7, 5.4, INK)
        self.ellipse(mouth_x - 1.5, mouth_y - 1.5, 3, 2, "#fff", 0.5)
        self.add(f'<rect x="{x + side * 7 - 6.5:.1f}" y="-12" width="13" height="26" rx="6.5" fill="{self.accent}"/>')
