"""What stands, hangs and flies in several wide places."""

import math

from pen import exact, lighter, mix, moved, smooth, spline
from scenery.light import H, NIGHT, W, Light, deeper
from scenery.paper import BASE, COLOURS, folded_cloud


class Things(Light):
    def lamp(self, x, y, size, colour="#FFB04A", rope=0):
        """A round paper lantern."""
        if rope:
            self.path(f"M{x:g} {rope:g}V{y - size:g}", stroke=colour, width=1.4, opacity=0.45)
        self.halo(x, y, size * 2.9, colour, 0.55)
        self.path(
            f"M{x - size * 0.45:.1f} {y - size:.1f}h{size * 0.9:.1f}"
            f"c{size * 0.78:.1f} {size * 0.5:.1f} {size * 0.78:.1f} {size * 1.5:.1f} 0 {size * 2:.1f}h-{size * 0.9:.1f}"
            f"c-{size * 0.78:.1f} -{size * 0.5:.1f} -{size * 0.78:.1f} -{size * 1.5:.1f} 0 -{size * 2:.1f}z",
            self.linear(
                [(0, mix(colour, "#FF5A30", 0.6)), (0.45, lighter(colour, 0.62)), (1, mix(colour, "#FF5A30", 0.5))]
            ),
        )
        self.path(
            f"M{x:.1f} {y - size:.1f}v{size * 2:.1f}M{x - size * 0.2:.1f} {y - size:.1f}"
            f"c{-size * 0.42:.1f} {size * 0.5:.1f} {-size * 0.42:.1f} {size * 1.5:.1f} 0 {size * 2:.1f}"
            f"M{x + size * 0.2:.1f} {y - size:.1f}"
            f"c{size * 0.42:.1f} {size * 0.5:.1f} {size * 0.42:.1f} {size * 1.5:.1f} "
            f"0 {size * 2:.1f}",
            stroke=mix(colour, "#8A2A1E", 0.6),
            width=max(0.8, size * 0.05),
            opacity=0.5,
        )
        self.path(
            f"M{x - size * 0.38:.1f} {y - size:.1f}h{size * 0.76:.1f}M{x - size * 0.38:.1f} {y + size:.1f}"
            f"h{size * 0.76:.1f}",
            stroke="#3A1420",
            width=size * 0.2,
        )

    def float_lamp(self, x, y, size, colour="#FFB04A", face=0):
        """A paper lamp on the water, with its reflection; face = the shadow of somebody on the paper."""
        self.halo(x, y, 50 * size, colour, 0.6)
        self.shimmer(x, y + 14 * size, y + 64 * size, 34 * size, lighter(colour, 0.35), 0.5, 8)
        self.path(
            f"M{x - 13 * size:.1f} {y - 24 * size:.1f}h{26 * size:.1f}l{4 * size:.1f} {32 * size:.1f}"
            f"h{-34 * size:.1f}z",
            self.linear([(0, mix(colour, "#FF6A3D", 0.35)), (0.6, lighter(colour, 0.7)), (1, lighter(colour, 0.35))]),
        )
        if face:
            shadow = mix(colour, "#8A2A1E", 0.6)
            self.ellipse(x, y - 9 * size, 5.2 * size, 6.4 * size, shadow, 0.55)
            self.path(
                f"M{x - 11 * size:.1f} {y + 8 * size:.1f}"
                f"c{2 * size:.1f} {-12 * size:.1f} {20 * size:.1f} {-12 * size:.1f} {22 * size:.1f} 0z",
                shadow,
                0.55,
            )
        self.path(f"M{x - 19 * size:.1f} {y + 9 * size:.1f}h{38 * size:.1f}", stroke="#4A1E30", width=4 * size)

    def plane(self, x, y, size, turn, colour="#FFFFFF", shade="#6A86D8"):
        turn = math.radians(turn)
        turned = lambda u, v: (
            x + (u * math.cos(turn) - v * math.sin(turn)) * size / 20,
            y + (u * math.sin(turn) + v * math.cos(turn)) * size / 20,
        )
        self.path(moved("M 24 0 L -20 -18 L -10 -2 Z", turned), colour)
        self.path(moved("M 24 0 L -10 -2 L -14 8 Z", turned), shade)
        self.path(moved("M 24 0 L -14 8 L -20 18 Z", turned), mix(colour, shade, 0.3))

    def letter(self, x, y, size, turn, colour="#FFF6E6", seal="#FF7A4A"):
        self.begin(f'transform="translate({x:g} {y:g}) rotate({turn:g}) scale({size:g})"')
        self.add(
            f'<path d="M-40 -27H40V27H-40Z" fill="{colour}"/>'
            f'<path d="M-40 27L-8 -2H8L40 27Z" fill="{mix(colour, "#C8926A", 0.18)}"/>'
            f'<path d="M-40 -27L0 7L40 -27Z" fill="{mix(colour, "#FFFFFF", 0.5)}"/>'
            '<path d="M-40 -27L0 7L40 -27M-40 27L-11 -3M40 27L11 -3" fill="none" stroke="#C8926A" '
            f'stroke-width="2"/><circle cy="4" r="7.5" fill="{seal}"/>'
        )
        self.end()

    def cloud(self, x, y, size, side=1, colours=COLOURS, base=BASE, opacity=1):
        """In wide places the facets of one colour are one path."""
        outline, facets = folded_cloud(x, y, size, side, colours)
        if opacity < 1:
            self.begin(f'opacity="{opacity:g}"')
        self.path(outline, base)
        for colour in dict(facets):
            self.path("".join(path for own, path in facets if own == colour), colour, 0.45)
        if opacity < 1:
            self.end()

    def houses(self, heights, y, colour, lights, opacity=0.8, x=-10, wide=84, chance=0.42):
        """A row of houses with lit windows."""
        path = ""
        windows = {}
        for i, high in enumerate(heights):
            path += f"M{x} {y - high}h{wide}V660h-{wide}z"
            light = lights[i % len(lights)]
            if high > 46:
                windows[light] = windows.get(light, "") + "".join(
                    f"M{x + 14 + column * 14} {row}h0"
                    for row in range(int(y - high) + 18, y + 40, 20)
                    for column in range((wide - 14) // 14)
                    if self.random.random() < chance
                )
            x += wide - 1
        self.path(path, colour)
        for light, path in windows.items():
            self.path(path, stroke=light, width=6.5, opacity=opacity)

    def bulbs(self, points, colour="#FFE9A0", step=3, size=12, wire="#170A30"):
        """Light bulbs on a sagging wire."""
        way = spline(points, 10)[1::step]
        self.path(f"M{exact(points[0])}" + smooth(points), stroke=wire, width=2.6)
        path = "".join(f"M{x:.0f} {y + size * 0.7:.0f}h0" for x, y in way)
        self.path(path, stroke=colour, width=size * 3, opacity=0.12)
        self.path(path, stroke=colour, width=size * 1.8, opacity=0.2)
        self.path(path, stroke=lighter(colour, 0.4), width=size)

    def folds(self, x0, x1, count, y0, y1, colour, lit=0.5, pull=0):
        """Curtain folds from x0 to x1; pull = how far their foot is drawn aside."""
        wide = (x1 - x0) / count
        cloth = self.linear(
            [
                (0, deeper(colour, 0.62)),
                (0.3, lighter(colour, 0.12 * lit * 2)),
                (0.5, colour),
                (1, deeper(colour, 0.7)),
            ],
            0,
            0,
            1,
            0,
        )
        for i in range(count):
            x = x0 + i * wide
            aside = pull * (i + 0.5) / count
            sway = 6 * math.sin(i * 2.1)
            self.path(
                f"M{x:.0f} {y0:.0f}"
                f"C{x + sway:.0f} {y0 + (y1 - y0) * 0.4:.0f} {x - aside * 0.5 - sway:.0f} "
                f"{y0 + (y1 - y0) * 0.7:.0f} {x - aside:.0f} {y1:.0f}"
                f"L{x + wide + 1 - aside:.0f} {y1:.0f}"
                f"C{x + wide + 1 - aside * 0.5 - sway:.0f} {y0 + (y1 - y0) * 0.7:.0f} "
                f"{x + wide + 1 + sway:.0f} {y0 + (y1 - y0) * 0.4:.0f} {x + wide + 1:.0f} {y0:.0f}Z",
                cloth,
            )

    def boards(self, y, near, far, vanish_x=568, vanish_y=200, opacity=0.3, gap=86):
        """A wooden floor that runs to the vanishing point."""
        self.rect(0, y, W, H - y, self.linear([(0, near), (1, far)]))
        self.path(
            "".join(
                f"M{vanish_x + (x - vanish_x) * (y - vanish_y) / (640 - vanish_y):.0f} {y}L{x:.0f} 640"
                for x in range(-1100, 2300, gap)
            ),
            stroke=NIGHT,
            width=1.6,
            opacity=opacity,
        )
