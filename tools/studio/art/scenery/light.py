"""The light of the wide places: aurora, beams, glows, water. 1136 x 640."""

from pen import cone, exact, lighter, mix, rounded, smooth, spline, star
from scenery.scenery import Scenery


NIGHT, W, H = "#0B0A1C", 1136, 640
BUTT = 'style="stroke-linecap:butt"'
# what white turns to when a place is darkened
DUSK = dict(aurora="#1E2A8A", orchard="#4A1A86", velvet="#5A1040", comet="#2A2A92", lantern="#5A2048")
DIM = 'style="mix-blend-mode:multiply"'  # darkens without the grey veil of plain Ink


def deeper(colour, share):
    return mix(colour, NIGHT, share)


class Light(Scenery):
    def rect(self, x, y, wide, high, fill, opacity=1, rx=0, more=""):
        self.add(
            '<rect x="%g" y="%g" width="%g" height="%g" fill="%s"%s%s %s/>'
            % (
                x,
                y,
                wide,
                high,
                fill,
                f' rx="{rx:g}"' if rx else "",
                "" if opacity == 1 else f' opacity="{opacity:g}"',
                more,
            )
        )

    def sky(self, *colours, y=0, high=H):
        self.rect(
            0,
            y,
            W,
            high,
            self.linear(
                [
                    colour if isinstance(colour, tuple) else (i / (len(colours) - 1), colour)
                    for i, colour in enumerate(colours)
                ]
            ),
        )

    def pool(self, x, y, rx, ry, colour, strength=0.5):
        """A soft flat glow."""
        self.ellipse(
            x, y, rx, ry, self.radial([(0, colour, strength), (0.45, colour, strength * 0.42), (1, colour, 0)])
        )

    def mist(self, y, high, colour, strength=0.5):
        self.rect(0, y, W, high, self.linear([(0, colour, 0), (0.5, colour, strength), (1, colour, 0)]))

    def aurora(self, points, high, colour, opacity=1, seed=0):
        """A curtain of light that stands on the curve: a pale cloth, rays of different height, a bright hem."""
        way = [point for point in spline(points, 14) if -20 < point[0] < W + 20]
        top, foot = min(y for x, y in way) - high, max(y for x, y in way)
        upwards = lambda strength: self.linear(
            [(0, colour, 0), (0.5, colour, strength * 0.3), (1, lighter(colour, 0.25), strength)],
            0,
            round(top),
            0,
            round(foot),
            True,
        )
        self.path(
            f"M{rounded(points[0])}"
            + smooth(points)
            + f"L{points[-1][0]:.0f} {points[-1][1] - high:.0f}"
            + smooth([(x, y - high) for x, y in points[::-1]])
            + "Z",
            upwards(0.62),
            opacity,
        )
        for count, width, strength in ((3, 17, 0.30), (2, 8, 0.34), (2, 4, 0.42)):
            self.path(
                "".join(
                    f"M{x + self.random.uniform(-5, 5):.0f} {y:.0f}v-{high * self.random.uniform(0.45, 1.25):.0f}"
                    for x, y in way[seed % 3 :: count]
                ),
                stroke=upwards(strength),
                width=width,
                opacity=opacity,
                more=BUTT,
            )
        path = f"M{rounded(points[0])}" + smooth(points)
        self.path(path, stroke=colour, width=13, opacity=0.22 * opacity)
        self.path(path, stroke=lighter(colour, 0.6), width=2.6, opacity=0.8 * opacity)

    def beam(self, x, y, to_x, to_y, near, far, colour, strength=0.5):
        """Light from a lamp: see cone()."""
        fading = [(0, colour, strength), (0.5, colour, strength * 0.35), (1, colour, 0)]
        self.path(
            "M" + "L".join(map(rounded, cone(x, y, to_x, to_y, near, far))) + "Z",
            self.linear(fading, round(x), round(y), round(to_x), round(to_y), True),
        )

    def glint(self, x, y, size, colour="#FFFFFF", strength=0.6):
        self.halo(x, y, size * 3.4, colour, strength)
        self.path(star(x, y, size, size * 0.17, 4), lighter(colour, 0.75))

    def line(self, path, colour, width, strength=1):
        """A tube of light: wide and faint, then narrow and bright."""
        self.path(path, stroke=colour, width=width * 6, opacity=0.10 * strength)
        self.path(path, stroke=colour, width=width * 3, opacity=0.22 * strength)
        self.path(path, stroke=lighter(colour, 0.55), width=width, opacity=strength)

    def ripples(self, y0, y1, count, colour="#FFFFFF", opacity=0.3, x0=0, x1=W, width=2.2):
        """Short strokes on water, longer and wider apart towards the viewer."""
        marks = ""
        for i in range(count):
            t = self.random.random() ** 1.4
            wide = 8 + 90 * t * self.random.uniform(0.5, 1)
            marks += f"M{int(self.random.uniform(x0 - wide / 2, x1 - wide / 2))} {int(y0 + (y1 - y0) * t)}h{int(wide)}"
        self.path(marks, stroke=colour, width=width, opacity=opacity)

    def shimmer(self, x, y0, y1, wide, colour, opacity=0.7, count=14):
        """Reflection of a light on the water below it."""
        marks = ""
        for i in range(count):
            t = (i + 0.5) / count
            length = wide * (0.35 + t * 0.9) * self.random.uniform(0.4, 1)
            marks += (
                f"M{x - length / 2 + self.random.uniform(-0.2, 0.2) * wide:.0f} {y0 + (y1 - y0) * t**1.3:.0f}"
                f"h{length:.0f}"
            )
        self.path(marks, stroke=colour, width=2.6, opacity=opacity)

    def peaks(self, points, colour, lit, shade, foot=660):
        """Mountains with one lit and one dark side; every second point is a summit."""
        self.path(f"M-20 {foot}L" + "L".join(exact(point) for point in points) + f"L1156 {foot}Z", colour)
        lit_sides = dark_sides = ""
        for i in range(1, len(points) - 1, 2):
            (left_x, left_y), (x, y), (right_x, right_y) = points[i - 1 : i + 2]
            foot_x = x + (self.random.random() - 0.5) * 24
            foot_y = max(left_y, right_y) + 26
            lit_sides += (
                f"M{x:.0f} {y:.0f}L{x + (left_x - x) * 0.62:.0f} {y + (left_y - y) * 0.62:.0f}"
                f"L{(x * 2 + left_x) / 3:.0f} {y + (foot_y - y) * 0.55:.0f}L{foot_x:.0f} {foot_y:.0f}Z"
            )
            dark_sides += (
                f"M{x:.0f} {y:.0f}L{right_x:.0f} {right_y:.0f}L{(x + right_x) / 2:.0f} {foot_y:.0f}"
                f"L{foot_x:.0f} {foot_y:.0f}Z"
            )
        self.path(dark_sides, shade, 0.75)
        self.path(lit_sides, lit, 0.8)

    def pines(self, trees, colour, opacity=1):
        """trees: x, foot and height of each."""
        outline = (
            (0, -1),
            (0.15, -0.64),
            (0.08, -0.64),
            (0.22, -0.3),
            (0.12, -0.3),
            (0.3, 0),
            (-0.3, 0),
            (-0.12, -0.3),
            (-0.22, -0.3),
            (-0.08, -0.64),
            (-0.15, -0.64),
        )
        self.path(
            "".join(
                "M" + "L".join(f"{x + u * high:.0f} {y + v * high:.0f}" for u, v in outline) + "Z"
                for x, y, high in trees
            ),
            colour,
            opacity,
        )

    def bokeh(self, count, colour, least, most, opacity, box=(0, 0, W, H)):
        for i in range(count):
            x, y, size = (
                self.random.uniform(box[0], box[2]),
                self.random.uniform(box[1], box[3]),
                self.random.uniform(least, most),
            )
            one = colour if isinstance(colour, str) else self.random.choice(colour)
            self.ellipse(x, y, size, fill=one, opacity=round(opacity * self.random.uniform(0.5, 1), 2))

    def vignette(self, strength=0.6, colour=NIGHT, cy=0.42):
        self.rect(
            0,
            0,
            W,
            H,
            self.radial([(0, colour, 0), (0.55, colour, strength * 0.12), (1, colour, strength)], 0.5, cy, 0.72),
            more=DIM,
        )

    def quiet(self, strength=0.5, edge=0.14, colour=NIGHT):
        """Darkness in the middle, where the lanes and panels lie."""
        self.rect(
            0,
            0,
            W,
            H,
            self.linear(
                [
                    (0, colour, edge),
                    (0.24, colour, strength * 0.62),
                    (0.42, colour, strength),
                    (0.58, colour, strength),
                    (0.76, colour, strength * 0.62),
                    (1, colour, edge),
                ],
                0,
                0,
                1,
                0,
            ),
            more=DIM,
        )
