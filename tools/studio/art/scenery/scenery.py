"""What places are made of."""

import math

from pen import Sheet, rounded, smooth, spline
from scenery.paper import BASE, folded_cloud


# five petals, 50 from the middle
FLOWER = "".join(
    "M%.1f %.1fC%.1f %.1f %.1f %.1f %.1f %.1fC%.1f %.1f %.1f %.1f %.1f %.1f"
    % tuple(
        v
        for q, a in ((0.28, 0), (0.9, -0.62), (1.15, -0.3), (1, 0), (1.15, 0.3), (0.9, 0.62), (0.28, 0))
        for v in (50 * q * math.cos(i * 1.2566 - 1.57 + a), 50 * q * math.sin(i * 1.2566 - 1.57 + a))
    )
    for i in range(5)
)


class Scenery(Sheet):
    def spray(self, count, width, colour="#fff", opacity=1, box=(0, 0, 452, 600), free=0):
        """So many round dots in one path; free = keep the middle clear."""
        dots = ""
        while count:
            x, y = self.random.uniform(box[0], box[2]), self.random.uniform(box[1], box[3])
            if free and 90 < x < 362 and y > 60:
                continue
            dots += f"M{int(x)} {int(y)}h0"
            count -= 1
        self.path(dots, stroke=colour, width=width, opacity=opacity)

    def halo(self, x, y, radius, colour, opacity=0.6):
        self.ellipse(
            x, y, radius, fill=self.radial([(0, colour, opacity), (0.5, colour, opacity * 0.35), (1, colour, 0)])
        )

    def ridge(self, y, high, count, colour, opacity=1, seed=0, jagged=False):
        """Hills (or ice peaks) along the lower part."""
        points = [
            (
                x * 452 / count,
                y - high * (0.5 + 0.5 * math.sin(x * 2.3 + seed)) * (1 if x % 2 else 0.45 if jagged else 1),
            )
            for x in range(-1, count + 2)
        ]
        self.path(
            f"M{points[0][0]:.0f} 640L{rounded(points[0])}"
            + ("".join(f"L{rounded(point)}" for point in points[1:]) if jagged else smooth(points))
            + f"L{points[-1][0]:.0f} 640Z",
            colour,
            opacity,
        )
        return points

    def bricks(self, high, wide, colour, opacity):
        self.path("".join(f"M0 {y}H452" for y in range(high, 636, high)), stroke=colour, width=1.4, opacity=opacity)
        self.path(
            "".join(f"M{-(j % 2) * wide // 2} {j * high + high // 2}H452" for j in range(636 // high + 1)),
            stroke=colour,
            width=high,
            opacity=opacity,
            more=f'stroke-dasharray="1.4 {wide - 1.4:g}" style="stroke-linecap:butt"',
        )

    def cloud(self, x, y, size, side):
        outline, facets = folded_cloud(x, y, size, side)
        self.path(outline, BASE)
        for colour, path in facets:
            self.path(path, colour, 0.45)

    def lantern_string(self, points, count, size):
        """Lanterns on a sagging line."""
        way = spline(points, 12)
        self.path(f"M{rounded(way[0])}" + smooth(points), stroke="#3A1420", width=2.4)
        for i in range(count):
            x, y = way[int((i + 0.5) / count * (len(way) - 1))]
            y += size + 5
            self.halo(x, y, size * 2.6, "#FFB04A", 0.55)
            self.path(
                f"M{x - size * 0.45:.1f} {y - size:.1f}h{size * 0.9:.1f}"
                f"c{size * 0.75:.1f} {size * 0.5:.1f} {size * 0.75:.1f} {size * 1.5:.1f} 0 {size * 2:.1f}"
                f"h-{size * 0.9:.1f}"
                f"c-{size * 0.75:.1f} -{size * 0.5:.1f} -{size * 0.75:.1f} -{size * 1.5:.1f} 0 -{size * 2:.1f}z",
                self.linear([(0, "#FF6A3D"), (0.5, "#FFE9A0"), (1, "#FF6A3D")]),
            )
            self.path(
                f"M{x - size * 0.4:.1f} {y - size:.1f}h{size * 0.8:.1f}M{x - size * 0.4:.1f} {y + size:.1f}"
                f"h{size * 0.8:.1f}",
                stroke="#3A1420",
                width=size * 0.22,
            )
