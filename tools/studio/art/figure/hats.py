"""Hats, and what else sits on the head."""

import math

from artists.groups import EMBLEM
from figure.hair import Hair
from pen import BOTH, INK, brightness, darker, lighter, mix, moved, oval, star, strand


# hair that stands up
UPRIGHT = "quiff", "hitop", "mohawk", "spiky"


def covers_hair(hat):
    """Above a hat that hides the crown: hair that stands up lies flat below it."""
    hat.covers_hair = True
    return hat


class Hats(Hair):
    def __init__(self, look):
        super().__init__(look)
        hats = [self.find_kind("hat", kind) for kind in look.hat.split()]
        if look.front in UPRIGHT and any(hasattr(hat, "covers_hair") for hat in hats):
            look.front = "under"

    def draw_hats(self):
        for kind in self.look.hat.split():
            wide = kind in ("docker", "beanie") and self.look.front in ("fall", "curtain", "wispy", "swept")
            if wide:
                self.begin(f'transform="translate({self.turned * 8:g} 0) scale(1.07 1.03)"')
            self.draw_kind("hat", kind)
            if wide:
                self.end()

    def felt(self, colour):
        return self.linear(
            [(0, lighter(colour, 0.16)), (0.5, colour), (1, darker(colour, 0.4))], -90, -150, 90, -40, True
        )

    def badge_on_hat(self, y, size=1):
        """The group's mark, in a colour that can be seen on the hat."""
        colour = self.hat_shine
        if brightness(self.hat_colour) >= 0.6:
            colour = self.main if brightness(self.main) < 0.6 else self.rim[1]
        self.begin(f'transform="translate(0 {y:g}) scale({size:g})"')
        self.add(EMBLEM[self.look.group].replace("currentColor", colour))
        self.end()

    @covers_hair
    def hat_beanie(self):
        shape = "M -89 -60 C -98 -116 -54 -156 0 -156 C 54 -156 98 -116 89 -60 C 40 -82 -40 -82 -89 -60 Z"
        self.path(shape, self.felt(self.hat_colour))
        self.rim_light(shape, 7)
        shape = (
            "M -93 -46 C -97 -62 -95 -78 -89 -84 C -40 -106 40 -106 89 -84 C 95 -78 97 -62 93 -46 "
            "C 40 -70 -40 -70 -93 -46 Z"
        )
        self.path(shape, self.felt(lighter(self.hat_colour, 0.10)))
        self.rim_light(shape, 6)
        for i in range(-8, 9):
            self.path(
                f"M{i * 10.4:g} {-95 + abs(i) ** 1.9 * 0.28:g}L{i * 10.8:g} {-67 + abs(i) ** 1.9 * 0.34:g}",
                stroke=INK,
                width=1.5,
                opacity=0.28,
            )
        self.add(
            f'<rect x="{self.look.side * 34 - 17:g}" y="-93" width="34" height="20" rx="4" '
            f'fill="{self.accent}" transform="rotate({self.look.side * 7:g} {self.look.side * 34:g} -84)"/>'
        )

    @covers_hair
    def hat_beret(self):
        shape = moved(
            "M -88 -80 C -104 -120 -68 -160 -6 -162 C 60 -164 114 -130 108 -92 C 102 -70 60 -86 0 -90 "
            "C -40 -92 -74 -78 -88 -80 Z",
            lambda x, y: (x * self.look.side, y),
        )
        self.path(shape, self.felt(self.hat_colour))
        self.rim_light(shape, 7)
        self.path(
            moved("M -6 -162 C -4 -172 0 -176 6 -176", lambda x, y: (x * self.look.side, y)),
            stroke=self.hat_colour,
            width=6,
        )
        self.path(
            moved("M -80 -82 C -50 -98 50 -98 92 -84", lambda x, y: (x * self.look.side, y)),
            stroke=darker(self.hat_colour, 0.5),
            width=6,
        )
        self.path(star(-self.look.side * 52, -106, 9, 4, 4), lighter(self.accent, 0.3))

    @covers_hair
    def hat_bucket(self):
        shape = (
            "M -84 -66 C -90 -112 -66 -152 -40 -156 C -14 -160 14 -160 40 -156 C 66 -152 90 -112 84 -66 "
            "C 40 -84 -40 -84 -84 -66 Z"
        )
        self.path(shape, self.felt(self.hat_colour))
        self.rim_light(shape, 7)
        self.path("M -46 -152 C -20 -144 20 -144 46 -152", stroke=INK, width=1.8, opacity=0.35)
        shape = (
            "M -82 -74 C -40 -94 40 -94 82 -74 C 104 -58 120 -40 122 -26 C 70 -56 -70 -56 -122 -26 "
            "C -120 -40 -104 -58 -82 -74 Z"
        )
        self.path(shape, self.felt(darker(self.hat_colour, 0.16)))
        self.rim_light(shape, 6)
        self.path("M -114 -32 C -66 -62 66 -62 114 -32", stroke=self.accent, width=2.6)
        self.path("M -84 -72 C -40 -92 40 -92 84 -72", stroke=INK, width=2, opacity=0.35)
        self.begin('transform="translate(0 -116) scale(1.0)"')
        self.add(EMBLEM[self.look.group].replace("currentColor", lighter(self.accent, 0.25)))
        self.end()

    @covers_hair
    def hat_docker(self):
        shape = "M -84 -80 C -92 -130 -52 -152 0 -152 C 52 -152 92 -130 84 -80 C 40 -102 -40 -102 -84 -80 Z"
        self.path(shape, self.felt(self.hat_colour))
        self.rim_light(shape, 6)
        shape = (
            "M -88 -68 C -92 -84 -90 -98 -84 -104 C -40 -126 40 -126 84 -104 C 90 -98 92 -84 88 -68 "
            "C 40 -92 -40 -92 -88 -68 Z"
        )
        self.path(shape, self.felt(self.hat_light))
        self.rim_light(shape, 6)
        self.path(
            "".join(f"M{i * 11:g} {-114 + i * i * 0.34:g}L{i * 11.4:g} {-86 + i * i * 0.36:g}" for i in range(-7, 8)),
            stroke=INK,
            width=1.6,
            opacity=0.28,
        )

    @covers_hair
    def hat_cap(self):
        shape = "M -88 -62 C -96 -124 -52 -156 0 -156 C 52 -156 96 -124 88 -62 C 40 -86 -40 -86 -88 -62 Z"
        self.path(shape, self.felt(self.hat_colour))
        self.rim_light(shape, 7)
        self.path(
            "M 0 -156 L 0 -82 M -46 -144 C -62 -120 -66 -100 -66 -74 M 46 -144 C 62 -120 66 -100 66 -74",
            stroke=INK,
            width=1.6,
            opacity=0.3,
        )
        self.ellipse(0, -156, 7, 4, self.accent)
        self.badge_on_hat(-112, 0.95)
        shape = (
            "M -84 -72 C -40 -96 40 -96 84 -72 C 96 -58 98 -44 88 -36 C 44 -62 -44 -62 -88 -36 "
            "C -98 -44 -96 -58 -84 -72 Z"
        )
        self.path(
            shape, self.felt(mix(self.hat_colour, self.accent, 0.35) if self.look.peak is None else self.look.peak)
        )
        self.rim_light(shape, 6)
        self.path("M -86 -46 C -44 -70 44 -70 86 -46", stroke="#fff", width=1.4, opacity=0.35)

    @covers_hair
    def hat_postcap(self):
        shape = "M -92 -90 C -122 -118 -84 -158 0 -160 C 84 -158 122 -118 92 -90 C 50 -108 -50 -108 -92 -90 Z"
        self.path(shape, self.felt(self.hat_colour))
        self.rim_light(shape, 7)
        self.path("M -96 -126 C -60 -146 60 -146 96 -126", stroke="#fff", width=2, opacity=0.25)
        shape = "M -92 -94 C -50 -112 50 -112 92 -94 L 87 -68 C 45 -88 -45 -88 -87 -68 Z"
        self.path(shape, self.accent)
        self.path("M -87 -70 C -45 -90 45 -90 87 -70", stroke=darker(self.accent, 0.5), width=2.4)
        shape = (
            "M -80 -74 C -42 -92 42 -92 80 -74 C 84 -58 76 -46 64 -42 C 32 -60 -32 -60 -64 -42 "
            "C -76 -46 -84 -58 -80 -74 Z"
        )
        self.path(shape, self.linear([(0, "#4A4474"), (0.4, "#1D1836"), (1, "#120D26")]))
        self.path("M -66 -62 C -34 -76 20 -78 50 -70", stroke="#fff", width=3, opacity=0.4)
        self.path("M-17 -130H17V-106L0 -97L-17 -106Z", self.hat_shine)
        self.path("M-13 -126L0 -114L13 -126", stroke=self.hat_dark, width=2.6)

    @covers_hair
    def hat_shako(self):
        shape = "M -82 -70 L -76 -148 C -40 -166 40 -166 76 -148 L 82 -70 C 40 -94 -40 -94 -82 -70 Z"
        self.path(
            "M 0 -150 C -20 -164 -19 -194 0 -208 C 19 -194 20 -164 0 -150 Z", mix(self.hat_colour, self.rim[0], 0.6)
        )
        self.path("M 0 -152 C -8 -168 -8 -190 0 -204 C 12 -192 12 -168 0 -152 Z", lighter(self.rim[0], 0.5))
        self.path(shape, self.felt(self.hat_colour))
        self.rim_light(shape, 7)
        self.ellipse(0, -152, 9, 7, self.hat_shine)
        self.path("M -76 -146 C -40 -164 40 -164 76 -146 L 77 -136 C 40 -154 -40 -154 -77 -136 Z", self.hat_shine)
        self.path(
            "M -80 -116 C -50 -92 50 -92 80 -116 M -80 -108 C -50 -80 50 -80 80 -108", stroke=self.hat_shine, width=2.6
        )
        self.badge_on_hat(-122, 1.05)
        shape = (
            "M -82 -78 C -42 -98 42 -98 82 -78 C 86 -62 78 -50 66 -46 C 32 -64 -32 -64 -66 -46 "
            "C -78 -50 -86 -62 -82 -78 Z"
        )
        self.path(shape, self.linear([(0, "#5A5488"), (0.4, "#1D1836"), (1, "#120D26")]))
        self.path("M -68 -66 C -34 -80 20 -82 52 -74", stroke="#fff", width=3, opacity=0.45)

    def hat_visor(self):
        shape = "M -89 -70 C -58 -122 58 -122 89 -70 L 86 -52 C 52 -98 -52 -98 -86 -52 Z"
        self.path(shape, self.felt(self.hat_colour))
        self.rim_light(shape, 5)
        shape = (
            "M -84 -62 C -40 -100 40 -100 84 -62 C 100 -46 104 -34 96 -24 C 50 -58 -50 -58 -96 -24 "
            "C -104 -34 -100 -46 -84 -62 Z"
        )
        self.path(shape, self.linear([(0, lighter(self.accent, 0.3), 0.9), (1, self.accent, 0.55)]))
        self.path("M -94 -26 C -50 -60 50 -60 94 -26", stroke=lighter(self.accent, 0.6), width=2.6)

    @covers_hair
    def hat_straw(self):
        brim = 150
        shape = (
            "M -74 -76 C -80 -130 -62 -154 -34 -152 C -14 -160 14 -160 34 -152 C 62 -154 80 -130 74 -76 "
            "C 40 -92 -40 -92 -74 -76 Z"
        )
        self.path(shape, self.felt(self.hat_colour))
        self.rim_light(shape, 7)
        self.path(
            "M -72 -110 C -40 -124 40 -124 72 -110 M -70 -126 C -40 -140 40 -140 70 -126 M -56 -142 "
            "C -30 -150 30 -150 56 -142",
            stroke=INK,
            width=1.4,
            opacity=0.22,
        )
        self.path("M -77 -98 C -40 -114 40 -114 77 -98 L 76 -76 C 40 -94 -40 -94 -76 -76 Z", self.accent)
        shape = (
            f"M -{brim:g} -62 C -{brim - 22:g} -84 -80 -92 -72 -84 C -40 -98 40 -98 72 -84 "
            f"C 80 -92 {brim - 22:g} -84 {brim:g} -62 C {brim - 22:g} -44 60 -62 0 -62 "
            f"C -60 -62 -{brim - 22:g} -44 -{brim:g} -62 Z"
        )
        self.path(shape, self.felt(self.hat_light))
        self.rim_light(shape, 6)
        self.path(f"M -{brim - 14:g} -58 C -60 -72 60 -72 {brim - 14:g} -58", stroke=INK, width=1.5, opacity=0.25)

    @covers_hair
    def hat_fedora(self):
        brim = 122
        shape = (
            "M -74 -76 C -80 -130 -62 -154 -34 -152 C -14 -160 14 -160 34 -152 C 62 -154 80 -130 74 -76 "
            "C 40 -92 -40 -92 -74 -76 Z"
        )
        self.path(shape, self.felt(self.hat_colour))
        self.rim_light(shape, 7)
        self.path("M -30 -152 C -16 -138 16 -138 30 -152", stroke=INK, width=2.4, opacity=0.5)
        self.path("M -77 -98 C -40 -114 40 -114 77 -98 L 76 -76 C 40 -94 -40 -94 -76 -76 Z", self.accent)
        shape = (
            f"M -{brim:g} -62 C -{brim - 22:g} -84 -80 -92 -72 -84 C -40 -98 40 -98 72 -84 "
            f"C 80 -92 {brim - 22:g} -84 {brim:g} -62 C {brim - 22:g} -44 60 -62 0 -62 "
            f"C -60 -62 -{brim - 22:g} -44 -{brim:g} -62 Z"
        )
        self.path(shape, self.felt(self.hat_light))
        self.rim_light(shape, 6)
        self.path(f"M -{brim - 14:g} -58 C -60 -72 60 -72 {brim - 14:g} -58", stroke=INK, width=1.5, opacity=0.25)

    def hat_headwrap(self):
        for x, y, rx, ry, turn in ((-22, -152, 30, 20, -28), (24, -156, 32, 21, 22), (2, -146, 20, 17, 0)):
            self.add(f'<g transform="rotate({turn:g} {x:g} {y:g})">')
            self.path(oval(x, y, rx, ry), self.felt(self.hat_colour if turn else self.hat_light))
            self.path(
                f"M{x - rx * 0.7:g} {y + ry * 0.2:g}"
                f"C{x - rx * 0.3:g} {y - ry * 0.5:g} {x + rx * 0.3:g} {y - ry * 0.5:g} {x + rx * 0.7:g} "
                f"{y + ry * 0.2:g}",
                stroke=self.accent,
                width=2.4,
                opacity=0.8,
            )
            self.end()
        shape = (
            "M -88 -34 C -102 -96 -66 -144 0 -146 C 66 -144 102 -96 88 -34 C 74 -74 40 -92 0 -92 "
            "C -40 -92 -74 -74 -88 -34 Z"
        )
        self.path(shape, self.felt(self.hat_colour))
        self.clip(shape)
        self.path(
            "M -96 -50 C -70 -110 -20 -128 6 -146 M 96 -50 C 70 -110 20 -128 -6 -146 M -80 -100 "
            "C -50 -128 -20 -138 0 -146 M 80 -100 C 50 -128 20 -138 0 -146",
            stroke=self.hat_dark,
            width=2.2,
            opacity=0.6,
        )
        self.path(
            "M -96 -70 C -74 -116 -30 -128 -4 -146 M 96 -70 C 74 -116 30 -128 4 -146",
            stroke=self.accent,
            width=5,
            opacity=0.9,
        )
        self.path(
            "M -90 -84 C -70 -120 -30 -134 0 -144 M 90 -84 C 70 -120 30 -134 0 -144",
            stroke=self.hat_shine,
            width=3,
            more='stroke-dasharray="0 8"',
        )
        self.end()
        self.rim_light(shape, 7)

    def hat_muffs(self):
        shape = (
            "M -95 -14 C -104 -106 -54 -148 0 -148 C 54 -148 104 -106 95 -14 L 87 -16 "
            "C 92 -94 48 -135 0 -135 C -48 -135 -92 -94 -87 -16 Z"
        )
        self.path(shape, self.felt(self.hat_light))
        self.rim_light(shape, 4)
        for side in BOTH:
            x = side * 90 - self.turned * 12
            self.ellipse(x, -4, 24, 32, mix(self.hat_colour, self.rim[side > 0], 0.35))
            self.path(oval(x, -4, 18, 26), "none", 1, lighter(self.hat_colour, 0.35), 15, 'stroke-dasharray="0 10"')
            self.ellipse(x, -4, 15, 22, lighter(self.hat_colour, 0.55))

    def hat_kerchief(self):
        shape = (
            "M -89 -52 C -98 -116 -54 -142 0 -142 C 54 -142 98 -116 89 -52 C 60 -92 30 -102 0 -102 "
            "C -30 -102 -60 -92 -89 -52 Z"
        )
        self.path(shape, self.felt(self.hat_colour))
        self.clip(shape)
        self.path(
            "".join(f"M{x + (y // 14 % 2) * 10} {y}h0" for y in range(-140, -50, 14) for x in range(-100, 104, 20)),
            stroke=self.hat_shine,
            width=5.5,
        )
        self.end()
        self.rim_light(shape, 6)
        self.path("M -88 -54 C -60 -94 -30 -104 0 -104 C 30 -104 60 -94 88 -54", stroke=self.accent, width=3.4)

    def wreath(self, kind):
        for x, y, size in (
            (-78, -70, 0.8),
            (-62, -96, 1),
            (-34, -116, 0.85),
            (0, -122, 1.05),
            (34, -116, 0.85),
            (62, -96, 1),
            (78, -70, 0.8),
        ):
            self.leafy(x, y, size, kind)

    def hat_blossoms(self):
        self.wreath("blossoms")

    def hat_lemons(self):
        self.wreath("lemons")

    def hat_crownbraid(self):
        self.plait([(-82, -34), (-80, -76), (-48, -112), (0, -124), (48, -112), (80, -76), (82, -34)], 15)
        self.draw_locks()

    def hat_pencil(self):
        self.path(
            f"M{self.look.side * 58:g} -36L{self.look.side * 106:g} -4L{self.look.side * 102:g} 2"
            f"L{self.look.side * 54:g} -32Z",
            self.accent,
        )
        self.path(f"M{self.look.side * 106:g} -4L{self.look.side * 102:g} 2L{self.look.side * 113:g} 5Z", "#FFE3C0")

    def hat_lemon(self):
        x, y = self.look.side * 66, -88
        self.ellipse(x, y, 19, fill="#FFE34A")
        self.ellipse(x, y, 15, fill="#FFFBD6")
        self.path(
            "".join(
                f"M{x + 2 * math.cos(t + 0.5):.1f} {y + 2 * math.sin(t + 0.5):.1f}"
                f"L{x + 13 * math.cos(t + 0.12):.1f} {y + 13 * math.sin(t + 0.12):.1f}"
                f"L{x + 13 * math.cos(t + 0.92):.1f} {y + 13 * math.sin(t + 0.92):.1f}Z"
                for t in [i * math.pi / 3 for i in range(6)]
            ),
            "#FFD12E",
        )

    def hat_feather(self):
        x = self.look.side * 56
        self.path(
            strand(
                [
                    (x, -92),
                    (x + self.look.side * 26, -130),
                    (x + self.look.side * 20, -172),
                    (x - self.look.side * 12, -184),
                ],
                13,
                0.2,
                0,
                0.6,
            ),
            self.felt(self.hat_light),
        )
        self.path(
            f"M{x:g} -92C{x + self.look.side * 26:g} -130 {x + self.look.side * 24:g} -160 "
            f"{x - self.look.side * 6:g} -180",
            stroke=self.hat_dark,
            width=1.6,
            opacity=0.5,
        )
        self.ellipse(x, -92, 12, 11, self.hat_shine)
        self.ellipse(x, -92, 6, 5.5, self.hat_colour)

    def hat_goggles(self):
        self.path("M -89 -70 C -58 -112 58 -112 89 -70 L 87 -58 C 54 -98 -54 -98 -87 -58 Z", self.felt(self.hat_dark))
        for side in BOTH:
            self.ellipse(side * 31, -92, 26, 20, self.accent)
            self.ellipse(
                side * 31,
                -92,
                20,
                14.5,
                self.linear([(0, "#FFFFFF"), (0.4, self.rim[side > 0]), (1, self.hat_dark)], 0, 0, 1, 1),
            )
            self.path(f"M{side * 31 - 10:g} -98L{side * 31 + 2:g} -102", stroke="#fff", width=3, opacity=0.8)

    def hat_band(self):
        shape = "M -90 -66 C -58 -120 58 -120 90 -66 L 88 -50 C 54 -100 -54 -100 -88 -50 Z"
        self.path(shape, self.felt(self.hat_colour))
        self.rim_light(shape, 5)

    def hat_phones(self):
        shape = (
            "M -95 -14 C -104 -106 -54 -148 0 -148 C 54 -148 104 -106 95 -14 L 87 -16 "
            "C 92 -94 48 -135 0 -135 C -48 -135 -92 -94 -87 -16 Z"
        )
        self.path(shape, self.felt("#EDEFFF"))
        self.rim_light(shape, 4)
        for side in (-1, 1):
            x = side * 88 - self.turned * 12
            self.add(
                f'<rect x="{x - 17:.1f}" y="-34" width="34" height="62" rx="17" fill="{"#EDEFFF"}"/>'
                f'<rect x="{x - 10:.1f}" y="-26" width="20" height="46" rx="10" fill="{self.accent}"/>'
                f'<rect x="{x - 6:.1f}" y="-18" width="6" height="30" rx="3" fill="#fff" opacity=".55"/>'
            )

    def hat_bow(self):
        x, y = self.look.side * 60, -112
        self.path(
            f"M{x:g} {y:g}L{x - 34:g} {y - 22:g}L{x - 32:g} {y + 18:g}ZM{x:g} {y:g}L{x + 34:g} {y - 18:g}"
            f"L{x + 30:g} {y + 22:g}Z",
            self.accent,
        )
        self.ellipse(x, y, 8, 9, darker(self.accent, 0.3))

    def hat_clips(self):
        for i in range(2):
            self.add(
                f'<rect x="{-self.look.side * 70 - 16:g}" y="{-66 + i * 15:g}" width="32" height="7" rx="3.5" '
                f'fill="{(lighter(self.accent, 0.3), "#fff")[i]}" '
                f'transform="rotate({-self.look.side * 62:g} {-self.look.side * 70:g} {-66 + i * 15:g})"/>'
            )

    def hat_flower(self):
        x, y = self.look.side * 68, -84
        for i in range(5):
            angle = i * 1.2566
            self.ellipse(
                x + 13 * math.cos(angle),
                y + 13 * math.sin(angle),
                11,
                9,
                self.accent,
                1,
                f'transform="rotate({math.degrees(angle):g} {x + 13 * math.cos(angle):g} '
                f'{y + 13 * math.sin(angle):g})"',
            )
        self.ellipse(x, y, 6, fill="#FFF3C4")

    def hat_tiara(self):
        self.path(
            "M -62 -86 C -40 -108 40 -108 62 -86 L 55 -90 L 44 -114 L 29 -99 L 0 -131 L -29 -99 "
            "L -44 -114 L -55 -90 Z",
            lighter(self.accent, 0.35),
        )
        self.ellipse(0, -110, 4.5, 6, self.rim[0])

    def leafy(self, x, y, size, kind):
        """A blossom or a lemon with its leaf."""
        accent, heart = self.accent, "#FFF3C4"
        colours = self.look.bloom or (accent, self.rim[1])
        colours = colours[int(x) % 2]
        self.path(
            f"M{x:g} {y:g}"
            f"C{x + 8 * size:g} {y - 22 * size:g} {x + 24 * size:g} {y - 20 * size:g} {x + 26 * size:g} "
            f"{y - 10 * size:g}"
            f"C{x + 20 * size:g} {y:g} {x + 8 * size:g} {y + 2 * size:g} {x:g} {y:g}Z",
            "#3FA86A",
        )
        if kind == "lemons":
            self.ellipse(x, y, 13 * size, 11 * size, "#FFD83A")
            self.ellipse(x - 4 * size, y - 4 * size, 4 * size, 3 * size, "#fff", 0.7)
        else:
            self.path(
                "".join(
                    f"M{x + 8 * size * math.cos(i * 1.2566):.1f} {y + 8 * size * math.sin(i * 1.2566):.1f}h0"
                    for i in range(5)
                ),
                stroke=colours,
                width=13 * size,
            )
            self.ellipse(x, y, 4.5 * size, fill=heart)
