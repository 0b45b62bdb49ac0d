"""The jackets of the songs, 400 x 400: no words, the group's mark top left."""

import math

from artists.cast import CAST
from artists.groups import EMBLEM, GROUP
from figure.portrait import Portrait
from pen import INK, darker, lighter, mix, moved, rounded, smooth, star, xy
from scenery.scenery import Scenery


# id, title, group, jacket_, who is on it, which sky of the group
SONGS = [  # id, title, group, recipe, lead artist, backdrop, tint
    ("ninefold", "Ninefold Sky", "aurora", "slices", "ilsabet", 0),
    ("polar", "Polar Heartbeat", "aurora", "pulse", None, 2),
    ("meridian", "Glass Meridian", "aurora", "disc", "norrin", 1),
    ("sugar", "Sugar Voltage", "orchard", "bolts", "pomelline", 0),
    ("citrus", "Midnight Citrus", "orchard", "moon", None, 2),
    ("bloom", "Bloom Circuit", "orchard", "disc", "marisol", 1),
    ("noise", "Crimson Noise", "velvet", "glitch", "saffira", 0),
    ("hush", "Hush Frequency", "velvet", "rings", None, 1),
    ("encore", "Red Seat Encore", "velvet", "disc", "oriah", 2),
    ("fold", "Fold Me a Star", "comet", "origami", None, 1),
    ("tailwind", "Tailwind Letters", "comet", "bolts", "kitsel", 2),
    ("thirteen", "Lantern Thirteen", "lantern", "lamps", None, 0),
    ("ember", "Ember River", "lantern", "slices", "fenrisa", 1),
    ("quiet", "Quiet Festival", "lantern", "disc", "hanae", 2),
]


class Jacket(Scenery):
    def __init__(self, song):
        name, _, group, kind, self.lead, sky = song
        colours = GROUP[group]
        super().__init__("j" + name, colours["rim"])
        self.colour, self.second, self.sky = colours["colour"], colours["second"], colours["skies"][sky]
        self.light = lighter(self.colour, 0.45)
        top, middle, bottom = self.sky
        ground = self.linear([(0, top), (0.6, middle), (1, bottom)], 0, 0, 0.6, 1)
        self.add(f'<rect width="400" height="400" fill="{ground}"/>')
        self.draw_kind("jacket", kind)
        shade = self.linear([(0, top, 0), (0.75, top, 0), (1, darker(top, 0.5), 0.55)])
        self.add(f'<rect width="400" height="400" fill="{shade}"/>')
        mark = EMBLEM[group].replace("currentColor", self.light)
        self.add(
            '<g transform="translate(42 42) scale(1.25)" opacity=".96">'
            f'<circle r="27" fill="{INK}" opacity=".8"/>{mark}</g>'
        )

    def artist(self, zoom, right=0, down=0):
        """Whoever sings the song."""
        look = dict(next(artist for artist in CAST if artist["id"] == self.lead), id=self.name + "f", pose="")
        if look.get("prop") != "headset":
            look["prop"] = ""
        portrait = Portrait(look).draw(False)
        self.definitions += portrait.definitions
        place = f"translate({200 - 226 * zoom + right:g} {205 - 235 * zoom + down:g}) scale({zoom:g})"
        return f'<g transform="{place}">{"".join(portrait.elements)}</g>'

    def jacket_slices(self):
        edges = (0, 44, 88, 132, 192, 214, 274, 318, 360, 402)
        for j in range(9):
            self.add(
                f'<rect x="{edges[j]:g}" width="{edges[j + 1] - edges[j] - 2.4:g}" height="400" '
                f'fill="{(self.second, self.colour)[j % 2]}" opacity="{0.30 + 0.08 * (j % 3):.2f}"/>'
            )
        self.add(self.artist(0.98, 0, 6))

    def jacket_glitch(self):
        figure = self.artist(1.05, 0, 8)
        whole = self.new_id()
        self.definitions.append(f'<g id="{whole}">{figure}</g>')
        y = 0
        self.add(f'<circle cx="200" cy="190" r="150" fill="{self.sky[2]}"/>')
        for high, shift in ((56, 0), (22, 26), (48, 0), (16, -36), (106, 0), (20, 20), (62, 0), (14, -26), (60, 0)):
            name = self.new_id()
            self.definitions.append(
                f'<clipPath id="{name}"><rect x="0" y="{y:g}" width="400" height="{high:g}"/></clipPath>'
            )
            self.add(f'<g clip-path="url(#{name})"><use href="#{whole}" x="{shift}"/></g>')
            if shift:
                self.add(
                    f'<rect x="{0 if shift > 0 else 300}" y="{y:g}" width="{100}" height="{high:g}" '
                    f'fill="{self.colour}" opacity=".85"/>'
                    f'<rect x="{40 if shift > 0 else 310}" y="{y + high - 4:g}" width="54" height="4" '
                    'fill="#fff"/>'
                )
            y += high

    def jacket_disc(self):
        self.add(
            '<circle cx="200" cy="200" r="176" '
            f'fill="{self.linear([(0, self.second), (1, mix(self.colour, self.sky[1], 0.35))])}" '
            f'opacity=".9"/><circle cx="200" cy="200" r="176" fill="none" stroke="{self.light}" '
            f'stroke-width="5"/><circle cx="200" cy="200" r="190" fill="none" stroke="{self.light}" '
            'stroke-width="1.6" opacity=".7"/>'
        )
        for j in range(13):
            angle = j * 0.4833
            self.ellipse(200 + 190 * math.cos(angle), 200 + 190 * math.sin(angle), 4.5, fill=self.light)
        self.clip(
            "M -40 -40 H 440 V 200 C 440 200 376 200 376 200 C 376 297 297 376 200 376 "
            "C 103 376 24 297 24 200 L -40 200 Z".replace("H 440 V 200", "L 440 -40 L 440 200")
        )
        self.add(self.artist(1.0, 0, 10))
        self.end()

    def jacket_bolts(self):
        for j in range(9):
            x = j * 60 - 60
            self.path(
                f"M{x + 90:g} 0L{x + 118:g} 0L{x - 2:g} 400L{x - 30:g} 400Z",
                (self.colour, "#fff", self.second)[j % 3],
                0.20,
            )
        for x, y, size, colour in (
            (74, 96, 1.5, self.colour),
            (330, 70, 1.2, self.light),
            (346, 250, 1.7, self.second),
            (52, 290, 1.1, "#fff"),
        ):
            self.path(
                moved("M8 -34L-16 6L0 6L-8 36L18 -8L2 -8Z", lambda dx, dy: (x + dx * size, y + dy * size)), colour
            )
        self.ellipse(200, 210, 158, fill=self.sky[0], opacity=0.35)
        self.add(self.artist(1.02, 0, 12))

    def jacket_pulse(self):
        for j, (y, colour) in enumerate(((120, self.second), (170, "#35D0FF"), (225, self.colour))):
            wave = [(x, y + 30 * math.sin(x / 58 + j * 1.7)) for x in range(-20, 440, 40)]
            self.path(
                f"M{xy(wave[0])}" + smooth(wave) + f"L{wave[-1][0]:g} {-20:g}" + "L-20 -20Z",
                self.linear([(0, colour, 0), (0.7, colour, 0.25), (1, colour, 0.95)]),
                0.7,
            )
        for width, opacity, colour in ((26, 0.18, self.colour), (13, 0.35, self.colour), (5, 1, "#fff")):
            self.path(
                "M-10 262L110 262L134 262L152 214L182 330L214 150L240 286L256 262L282 262L410 262",
                stroke=colour,
                width=width,
                opacity=opacity,
            )
        for x, y, size in ((200, 84, 30), (80, 60, 9), (318, 50, 12), (350, 128, 7), (46, 150, 7)):
            self.path(star(x, y, size, size * 0.2, 4), "#fff")
        self.add(f'<path d="M0 340L60 318L120 344L190 312L260 346L330 316L400 338V400H0Z" fill="{self.sky[0]}"/>')

    def jacket_moon(self):
        self.ellipse(200, 176, 176, fill=self.radial([(0, self.colour, 0.55), (1, self.colour, 0)]))
        self.ellipse(200, 176, 126, fill=self.colour)
        self.ellipse(200, 176, 114, fill="#FFFBD6")
        for j in range(10):
            first, last = math.radians(j * 36 + 4), math.radians(j * 36 + 32)
            middle = (first + last) / 2
            at = lambda angle, far: (200 + far * math.cos(angle), 176 + far * math.sin(angle))
            left, right, tip, edge = at(first, 96), at(last, 96), at(middle, 20), at(middle, 116)
            self.path(f"M{xy(tip)}L{xy(left)}Q{xy(edge)} {xy(right)}Z", mix(self.colour, "#FFD84A", 0.45))
        x = -6
        for wide, high in (
            (44, 90),
            (36, 140),
            (52, 70),
            (30, 170),
            (46, 110),
            (40, 60),
            (52, 130),
            (30, 90),
            (48, 160),
            (40, 80),
            (30, 120),
        ):
            self.add(
                f'<rect x="{x:g}" y="{400 - high:g}" width="{wide:g}" height="{high:g}" '
                f'fill="{darker(self.sky[0], 0.3)}"/>'
            )
            for window in range(int(400 - high) + 14, 396, 20):
                self.add(
                    f'<rect x="{x + 9:g}" y="{window}" width="7" height="9" fill="{self.second}" '
                    f'opacity="{self.random.choice((0.2, 0.9, 1)):.1f}"/>'
                    f'<rect x="{x + wide - 16:g}" y="{window}" width="7" height="9" fill="{self.colour}" '
                    f'opacity="{self.random.choice((0.15, 0.3, 0.9)):.1f}"/>'
                )
            x += wide - 1

    def jacket_rings(self):
        for j in range(9):
            radius = 200 - j * 22
            self.ellipse(
                200,
                200,
                radius,
                fill="none",
                opacity=0.25 + j * 0.09,
                more=f'stroke="{mix(self.colour, self.second, j / 9)}" stroke-width="{3 + j * 0.8:g}"',
            )
        points = []
        for j in range(97):
            angle = j / 96 * 2 * math.pi
            points.append(
                (
                    200 + (104 + (22 if j % 2 else -6) * (0.4 + 0.6 * abs(math.sin(angle * 3)))) * math.cos(angle),
                    200 + (104 + (22 if j % 2 else -6) * (0.4 + 0.6 * abs(math.sin(angle * 3)))) * math.sin(angle),
                )
            )
        self.path("M" + "L".join(xy(point) for point in points) + "Z", self.sky[0])
        self.path("M" + "L".join(xy(point) for point in points) + "Z", stroke=self.light, width=3)
        self.path("M130 200C165 168 188 168 200 180C212 168 235 168 270 200C235 246 165 246 130 200Z", self.colour)
        self.path("M130 200C170 212 230 212 270 200C230 222 170 222 130 200Z", INK, 0.55)
        self.path("M168 184C180 178 190 180 196 186", stroke="#fff", width=5, opacity=0.7)

    def jacket_origami(self):
        crease = [
            (x * 100 + self.random.uniform(-20, 20), y * 100 + self.random.uniform(-20, 20))
            for y in range(-1, 6)
            for x in range(-1, 6)
        ]
        for y in range(6):
            for x in range(6):
                corners = crease[y * 7 + x], crease[y * 7 + x + 1], crease[y * 7 + x + 8], crease[y * 7 + x + 7]
                self.path(
                    f"M{rounded(corners[0])}L{rounded(corners[1])}L{rounded(corners[2])}Z",
                    "#fff",
                    self.random.uniform(0.02, 0.14),
                )
                self.path(
                    f"M{rounded(corners[0])}L{rounded(corners[3])}L{rounded(corners[2])}Z",
                    INK,
                    self.random.uniform(0.02, 0.14),
                )
        for dy, colour in ((0, self.colour), (30, self.second), (-28, "#fff")):
            self.path(f"M-10 {380 + dy:g} L 210 {216 + dy * 0.5:g} L -10 {412 + dy:g} Z", colour, 0.85)
        for j in range(5):
            angle = math.radians(-90 + j * 72)
            outer = (214 + 150 * math.cos(angle), 196 + 150 * math.sin(angle))
            for beside, colour in ((-36, lighter(self.colour, 0.4)), (36, mix(self.colour, self.second, 0.55))):
                inner = (
                    214 + 62 * math.cos(angle + math.radians(beside)),
                    196 + 62 * math.sin(angle + math.radians(beside)),
                )
                self.path(f"M214 196L{xy(outer)}L{xy(inner)}Z", colour)

    def jacket_lamps(self):
        for j, (x, y, size) in enumerate(
            (
                (200, 176, 74),
                (70, 110, 36),
                (332, 104, 38),
                (52, 262, 30),
                (350, 262, 34),
                (128, 56, 20),
                (272, 50, 20),
                (116, 330, 26),
                (286, 336, 26),
                (200, 350, 18),
                (20, 40, 16),
                (384, 30, 15),
                (200, 36, 13),
            )
        ):
            self.path(f"M{x:g} 0L{x:g} {y - size:g}", stroke=self.colour, width=1.6, opacity=0.55)
            self.ellipse(
                x,
                y,
                size * 2.2,
                fill=self.radial([(0, self.colour, 0.5), (0.5, self.second, 0.2), (1, self.second, 0)]),
            )
            self.path(
                moved(
                    "M-45 -100L45 -100C120 -60 120 60 45 100L-45 100C-120 60 -120 -60 -45 -100Z",
                    lambda dx, dy: (x + dx * size / 100, y + dy * size / 100),
                ),
                self.linear([(0, self.second), (0.5, lighter(self.colour, 0.4)), (1, self.second)]),
            )
            self.path(
                moved(
                    "M0 -100L0 100M-22 -100C-66 -50 -66 50 -22 100M22 -100C66 -50 66 50 22 100",
                    lambda dx, dy: (x + dx * size / 100, y + dy * size / 100),
                ),
                stroke=darker(self.second, 0.35),
                width=1.2 + size / 40,
                opacity=0.5,
            )
            self.add(
                f'<rect x="{x - size * 0.5:g}" y="{y - size * 1.1:g}" width="{size:g}" '
                f'height="{size * 0.17:g}" rx="2" fill="#3A1420"/>'
                f'<rect x="{x - size * 0.5:g}" y="{y + size * 0.94:g}" width="{size:g}" '
                f'height="{size * 0.17:g}" rx="2" fill="#3A1420"/>'
            )

    def svg(self):
        return (
            '<svg xmlns="http://www.w3.org/2000/svg" width="400" height="400" viewBox="0 0 400 400">'
            f'<defs>{"".join(self.definitions)}</defs>{"".join(self.elements)}</svg>'
        )
