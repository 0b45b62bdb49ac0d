"""What is printed on clothes: patterns all over (print_), and one motif on the chest (motif_)."""

import random

from figure.body import Body
from pen import INK, clockwise, lighter, moved, star


class Prints(Body):
    def apply_print(self, kind=None):
        """Prints on the cloths that were laid since the last time."""
        kind = kind or self.look.print
        if kind and self.cloths:
            name = self.new_id()
            shapes = "".join(f'<path d="{clockwise(path)}"/>' for path in self.cloths)
            self.definitions.append(f'<clipPath id="{name}">{shapes}</clipPath>')
            self.add(f'<g clip-path="url(#{name})">')
            self.draw_print(kind)
            self.end()
        self.cloths = []

    def draw_print(self, kind, left=-190, top=-30, right=190, bottom=206):
        """Cheap dotted lines, since the area is clipped to the cloth."""
        self.left, self.top, self.right, self.bottom = int(left), int(top), int(right), int(bottom)
        self.print_colours = self.look.print_colours or (self.accent, self.rim[1], "#FFFFFF")
        self.chance = random.Random((self.look.who or self.look.id) + kind)
        self.draw_kind("print", kind)

    def rows(self, shift, gap):
        """Lines across the area, every second one shifted."""
        return "".join(
            f"M{self.left + (i % 2) * shift} {y}h{self.right - self.left}"
            for i, y in enumerate(range(self.top, self.bottom, gap))
        )

    def print_sequin(self):
        for colour, width, dashes, opacity, shift in (
            (INK, 7.4, "0 8", 0.20, 4),
            ("#FFFFFF", 4.4, "0 8", 0.42, 4),
            (self.print_colours[0], 5.4, "0 24", 0.9, 12),
            ("#FFFFFF", 5, "0 56", 0.95, 21),
            (self.print_colours[1], 5.4, "0 40", 0.7, 17),
        ):
            self.path(
                self.rows(shift, 8), stroke=colour, width=width, opacity=opacity, more=f'stroke-dasharray="{dashes}"'
            )

    def print_dots(self):
        self.path(self.rows(11, 19), stroke=self.print_colours[0], width=6, opacity=0.9, more='stroke-dasharray="0 22"')

    def print_stripe(self):
        self.path(
            "".join(f"M{self.left} {y}h{self.right - self.left}" for y in range(self.top, self.bottom, 22)),
            stroke=self.print_colours[0],
            width=9,
            opacity=0.85,
        )

    def print_plaid(self):
        self.path(
            "".join(f"M{self.left} {y}h{self.right - self.left}" for y in range(self.top, self.bottom, 36))
            + "".join(f"M{x} {self.top}v{self.bottom - self.top}" for x in range(self.left, self.right, 36)),
            stroke=self.print_colours[0],
            width=11,
            opacity=0.38,
        )
        self.path(
            "".join(f"M{self.left} {y + 18}h{self.right - self.left}" for y in range(self.top, self.bottom, 36))
            + "".join(f"M{x + 18} {self.top}v{self.bottom - self.top}" for x in range(self.left, self.right, 36)),
            stroke=self.print_colours[2],
            width=2,
            opacity=0.6,
        )

    def print_wave(self):
        self.path(
            "".join(
                f"M{self.left - (j % 2) * 14} {y}" + "q7 -11 14 0t14 0" * ((self.right - self.left) // 28 + 1)
                for j, y in enumerate(range(self.top + 8, self.bottom, 26))
            ),
            stroke=self.print_colours[0],
            width=2.6,
            opacity=0.75,
        )

    def print_scale(self):
        self.path(
            "".join(
                f"M{self.left - (j % 2) * 14} {y}" + "q14 22 28 0" * ((self.right - self.left) // 28 + 2)
                for j, y in enumerate(range(self.top + 8, self.bottom, 15))
            ),
            stroke=self.print_colours[0],
            width=2.2,
            opacity=0.6,
        )

    def print_petal(self):
        places = [
            (x + (y // 34 % 2) * 25, y + (x // 50 % 2) * 8)
            for y in range(self.top + 12, self.bottom, 34)
            for x in range(self.left + 8, self.right, 50)
        ]
        for half in (0, 1):
            self.path(
                "".join(f"M{x} {y - 5}h0m5 4h0m-2 6h0m-6 0h0m-2 -6h0" for x, y in places[half::2]),
                stroke=self.print_colours[half],
                width=8,
            )
        self.path("".join("M%d %dh0" % place for place in places), stroke="#FFF3C4", width=5)

    def print_flame(self):
        for half in (0, 1):
            self.path(
                "".join(
                    f"M{self.left + (j * 61) % (self.right - self.left)} "
                    f"{self.top + 30 + (j * 47) % (self.bottom - self.top - 30)}"
                    "q-11 -13 -2 -32q3 11 9 12q1 -9 -1 -15q14 17 4 35z"
                    for j in range(half, (self.right - self.left) * (self.bottom - self.top) // 5600, 2)
                ),
                self.print_colours[half],
                0.8,
            )

    def print_paint(self):
        """Poured over the shoulders, still dripping."""
        for layer, (colour, least, most, gap) in enumerate(
            (
                (self.print_colours[1], 34, 96, 13),
                (self.print_colours[2], 8, 58, 13),
                (self.print_colours[0], -16, 26, 13),
            )
        ):
            lengths = least, least + 6, least + 12, most, (least + most) // 2
            self.path(
                "".join(
                    f"M{x} -60V{int(self.chance.choice(lengths) + abs(x) * 0.12)}"
                    for x in range(self.left, self.right, gap)
                ),
                stroke=colour,
                width=15,
            )
        self.path(
            "".join(
                f"M{int(self.chance.uniform(self.left, self.right))} {int(self.chance.uniform(70, 200))}h0"
                for i in range(26)
            ),
            stroke=self.print_colours[1],
            width=7,
        )
        self.path(
            "".join(
                f"M{int(self.chance.uniform(self.left, self.right))} {int(self.chance.uniform(50, 200))}h0"
                for i in range(22)
            ),
            stroke=self.print_colours[0],
            width=5,
        )
        self.path(
            "".join(
                f"M{int(self.chance.uniform(self.left, self.right))} {int(self.chance.uniform(60, 200))}h0"
                for i in range(9)
            ),
            stroke=self.print_colours[2],
            width=13,
        )

    def print_route(self):
        for side in (-1, 1):
            x = side * (self.shoulders - 12)
            self.path(
                f"M{x - 16 * side:g} 30C{x + 18 * side:g} 60 {x - 22 * side:g} 80 {x + 6 * side:g} 104"
                f"S{x - 20 * side:g} 150 {x + 8 * side:g} 200",
                stroke=self.accent,
                width=3.6,
                more='stroke-dasharray="8 7"',
            )
            self.path(
                f"M{x - 26 * side:g} 24C{x:g} 40 {x + 4 * side:g} 60 {x + 26 * side:g} 60M{x - 24 * side:g} 120"
                f"C{x:g} 130 {x + 6 * side:g} 160 {x + 24 * side:g} 176",
                stroke=lighter(self.main, 0.2),
                width=2,
                opacity=0.7,
            )
            self.path(star(x + 6 * side, 104, 9, 4, 4), "#FF5A3A")
            self.ellipse(x - 15 * side, 32, 5, fill="#FF5A3A")

    def draw_motif(self, x, y, size, colour):
        if "crossed" not in self.look.pose and self.look.motif:
            self.draw_kind("motif", self.look.motif, *self.on_body(x, y), size, colour)

    def motif_wing(self, x, y, size, colour):
        self.path(
            "".join(
                f"M{x + i * 12:.1f} {y - 22 + abs(i) * 7 - (4 if i == 0 else 0):.1f}l0 {40 - abs(i) * 9:g}"
                for i in range(-3, 4)
            ),
            stroke=colour,
            width=8,
        )

    def motif_star(self, x, y, size, colour):
        self.path(star(x, y, size * 0.95, size * 0.42), colour)
        self.path(star(x, y, size * 0.5, size * 0.22), self.main)

    def motif_stripe(self, x, y, size, colour):
        self.path(
            self.fitted(
                f"M -{self.shoulders - 36:g} {y - 8:g} C -60 {y + 8:g} 60 {y + 8:g} {self.shoulders - 36:g} {y - 8:g}"
            ),
            stroke=colour,
            width=20,
        )
        self.path(
            self.fitted(
                f"M -{self.shoulders - 36:g} {y + 14:g} "
                f"C -60 {y + 30:g} 60 {y + 30:g} {self.shoulders - 36:g} {y + 14:g}"
            ),
            stroke=self.inner,
            width=7,
        )

    def motif_bolt(self, x, y, size, colour):
        self.path(
            moved("M8 -34L-16 6L0 6L-8 36L18 -8L2 -8Z", lambda dx, dy: (x + dx * size / 30, y + dy * size / 30)), colour
        )

    def motif_note(self, x, y, size, colour):
        self.path(f"M{x - 10:.1f} {y + 20:.1f}l0 -42l26 -8l0 42", stroke=colour, width=6)
        self.ellipse(x - 18, y + 21, 10, 7.5, colour)
        self.ellipse(x + 8, y + 13, 10, 7.5, colour)

    def motif_heart(self, x, y, size, colour):
        self.path(
            moved(
                "M 0 26 C -40 0 -34 -30 -15 -27 C -6 -27 0 -18 0 -12 C 0 -18 6 -27 15 -27 C 34 -30 40 0 0 26 Z",
                lambda dx, dy: (x + dx * size / 30, y + dy * size / 30),
            ),
            colour,
        )
