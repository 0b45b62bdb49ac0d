"""The printed part of a card's face: edge, shield, feathers and shine. The photo below it stays visible.

make_cards.py writes them: ./make_cards.py frame
"""

import random

from grades import GRADES, feather, metal
from panel import Panel, polygon
from pen import mix, star

INK = "#0B0A1C"
DEEP = dict(C="#4A4680", B="#157A57", A="#1565A8", S="#A8641A", R="#6A3FD0")  # the photo's foot darkens to it
EDGES = {  # from C to R
    "large": (4, 5, 6, 7, 7.5),
    "small": (2.6, 3, 3.4, 3.8, 4),
    "page": (1.6, 1.8, 2, 2.2, 2.4),
}
FEET = dict(large=128, small=44, page=34)  # how high the dark is on which words stand


class CardFrame(Panel):
    """name = grade and size, as in "s-large"; "page" is for the collection's book, without a shadow."""

    def __init__(self, name):
        super().__init__("k")
        self.grade, self.size = name[0].upper(), name[2:]
        self.light, self.main, _, self.dark = GRADES[self.grade]
        self.deep = DEEP[self.grade]
        self.rank = "CBASR".index(self.grade)
        self.is_large, self.is_precious = self.size == "large", self.grade in "SR"
        self.scale, self.margin, self.across, self.high, self.radius = (
            (1, 16, 226, 318, 12) if self.is_large else (0.5, 8, 92, 130, 8)
        )
        self.width, self.height = self.across + 2 * self.margin, self.high + 2 * self.margin

    def draw(self):
        self.edge_metal = self.metallic(1)
        if self.size != "page":
            self.draw_shadow()
        self.clip_box(self.margin, self.margin, self.across, self.high, self.radius)
        self.draw_foot()
        if self.is_precious:
            self.draw_shine()
        if self.is_large:
            if self.grade == "R":
                self.draw_glints()
            self.draw_line()
        self.end()
        self.draw_edges()
        if self.is_large:
            self.draw_large_signs()
        if self.size == "small":
            self.draw_small_signs()
        return self

    # ---- measures and paints
    def metallic(self, slope=0):
        """slope = how far the shine falls from left to right."""
        return self.linear(metal(self.grade), 0, 0, 1, slope)

    def place(self, *points):
        """A polygon, measured from the card's left upper corner."""
        return polygon(*((self.margin + x, self.margin + y) for x, y in points))

    def edge(self, grow, width, opacity=1, stroke=None):
        """A line that much outside of the card, or inside."""
        self.box(
            round(self.margin - grow, 2),
            round(self.margin - grow, 2),
            round(self.across + 2 * grow, 2),
            round(self.high + 2 * grow, 2),
            radius=self.radius + grow,
            opacity=opacity,
            more=f'stroke="{stroke or self.edge_metal}" stroke-width="{width:g}"',
        )

    # ---- within the card
    def draw_shadow(self):
        grow = self.scale * 2
        for i in range(16):  # so many that no step shows, also where a card is enlarged
            self.edge(grow, self.scale * (6 + i * 1.4), 0.022, INK)
        if self.is_precious:
            for i in range(21):
                self.edge(grow, self.scale * (6 + i), 0.028)

    def draw_foot(self):
        high = FEET[self.size]
        if self.is_large:
            dark = [(0, INK, 0), (0.55, mix(self.deep, INK, 0.72), 0.8), (1, mix(self.deep, INK, 0.78), 0.96)]
        else:
            dark = [(0, INK, 0), (1, mix(self.deep, INK, 0.7), 0.92)]
        self.box(self.margin, self.margin + self.high - high, self.across, high, self.linear(dark))

    def draw_shine(self):
        """Two bands of light across the photo."""
        for left, right, opacity in ((128, 182, 0.2), (196, 208, 0.14)):
            left, right = left * self.across / 226, right * self.across / 226
            lean = self.across * 0.63
            self.path(
                self.place((left, 0), (right, 0), (right - lean, self.high), (left - lean, self.high)),
                self.linear([(0, "#fff", opacity), (0.5, "#fff", 0.05), (1, "#fff", opacity * 0.6)]),
            )

    def draw_glints(self):
        chance = random.Random(4)
        path = ""
        for size in (3, 4, 5, 6, 8, 9, 4, 7, 5, 3, 6, 8, 4, 5):
            x = self.margin + chance.choice(
                (chance.uniform(10, 40), chance.uniform(self.across - 40, self.across - 10))
            )
            y = self.margin + chance.uniform(70, self.high - 80)
            path += star(x, y, size, size * 0.16, 4)
        self.path(path, "#fff", 0.85)

    def draw_line(self):
        """Between the theme and the artist's name."""
        across, high = self.across, self.high
        line = self.place((0, high - 57), (across, high - 67), (across, high - 65.2), (0, high - 55.2))
        self.path(line, self.metallic(), 0.95)

    # ---- on its edge
    def draw_edges(self):
        self.edge(0.4 if self.size == "page" else 1.5 * self.scale, EDGES[self.size][self.rank])
        inside = (2.4 + self.rank * 0.3) * (1 if self.is_large else 0.6)
        self.edge(-inside, 1.4 * self.scale + 0.3, 0.5, INK)
        if self.is_large and self.rank > 1:
            self.edge(-5.5, 1, 0.5, self.light)

    def draw_large_signs(self):
        middle, foot = self.across / 2, self.high
        self.draw_feathers(4, 1, 39, 34)
        if self.is_precious:
            ornament = self.place(
                (middle - 54, foot + 2.5),
                (middle - 36, foot - 5),
                (middle + 36, foot - 5),
                (middle + 54, foot + 2.5),
                (middle, foot + 11),
            )
            self.path(ornament, self.metallic(), 1, INK, 1.6)
            gem = self.place((middle, foot - 7), (middle + 6, foot - 1), (middle, foot + 5), (middle - 6, foot - 1))
            self.path(gem, self.light, 1, INK, 1.2)
        self.draw_shield(15, 16, 1)
        x, y = self.margin + 29, self.margin + foot - 34  # where the group's mark goes
        self.ellipse(x, y, 17.5, fill=INK, opacity=0.85)
        self.ellipse(x, y, 17.5, fill="none", more=f'stroke="{self.main}" stroke-width="2"')

    def draw_small_signs(self):
        self.draw_feathers(3, 0.5, 40, 38)
        self.draw_shield(9, 10, 0.52)
        if self.grade == "R":  # the level stands in a field of its own
            left, right, top, foot = self.across / 2 - 15, self.across / 2 + 15, self.high - 19, self.high - 5
            middle = self.high - 12
            field = self.place(
                (left, top), (right, top), (right + 5, middle), (right, foot), (left, foot), (left - 5, middle)
            )
            self.path(field, mix(self.deep, INK, 0.35), 1, self.light, 1.2)

    def draw_shield(self, x, y, size):
        """The grade's letter."""

        def kite(*points):
            return self.place(*((x + across * size, y + down * size) for across, down in points))

        outer = kite((-20, -22), (20, -22), (20, 8), (0, 27), (-20, 8))
        self.path(outer, INK, 0.6, more=f'transform="translate(0 {2 * size:g})"')
        self.path(outer, self.metallic(1), stroke=INK, width=2.2 * size)
        self.path(kite((-15, -17), (15, -17), (15, 6), (0, 20), (-15, 6)), self.dark)
        self.write(self.margin + x, self.margin + y + 7 * size, self.grade, 24 * size, self.light)

    def draw_feathers(self, x, size, top, left):
        """Slanted bars beside the shield, from `top` on along the top and from `left` on along the left edge."""
        for i in range(self.rank):
            along, down, wide = top + i * 17, left + i * 17, 12 - i * 1.3
            out, inwards = -wide * 0.62, wide * 0.38
            for bar in (
                ((along + 1, out), (along + 15, out), (along + 10, inwards), (along - 4, inwards)),
                ((out, down + 10), (out, down + 24), (inwards, down + 19), (inwards, down + 5)),
            ):
                outline = self.place(*((x + across * size, y * size) for across, y in bar))
                self.path(outline, feather(self.grade), 1, INK, 1.2 * size)
