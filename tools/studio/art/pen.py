"""What all drawings share: colours, curves, and the sheet that collects their SVG elements."""

import math
import random
import re

WHITE = "#FFFFFF"
INK = "#1B0F2B"  # the darkest colour of a portrait, never pure black
CARD_W, CARD_H = 452, 636
BOTH = -1, 1  # sides: left and right in the picture
COLOUR = re.compile(r"#[0-9A-Fa-f]{6}\b|#[0-9A-Fa-f]{3}\b")
PATH_PARTS = re.compile(r"[MLCQZ]|-?\d*\.?\d+")


# ---------------------------------------------------------------- colours
def channels(colour):
    """Red, green and blue of "#RGB" or "#RRGGBB"."""
    digits = colour.lstrip("#")
    if len(digits) == 3:
        digits = "".join(digit * 2 for digit in digits)
    return [int(digits[i : i + 2], 16) for i in (0, 2, 4)]


def mix(colour, other, share):
    """A colour between two: share 0 is the first, 1 the other."""
    return "#%02X%02X%02X" % tuple(round(a + (b - a) * share) for a, b in zip(channels(colour), channels(other)))


def lighter(colour, share):
    return mix(colour, WHITE, share)


def darker(colour, share):
    return mix(colour, INK, share)


def brightness(colour):
    red, green, blue = channels(colour)
    return (0.3 * red + 0.59 * green + 0.11 * blue) / 255


# ---------------------------------------------------------------- points and paths
def xy(point):
    """A point as the text of a path, to a tenth."""
    x, y = point
    return f"{x:.1f} {y:.1f}"


def exact(point):
    x, y = point
    return f"{x:g} {y:g}"


def rounded(point):
    x, y = point
    return f"{x:.0f} {y:.0f}"


def moved(path, place):
    """The same path (M L C Q Z) with every point where place(x, y) puts it."""
    parts = PATH_PARTS.findall(path)
    result = []
    i = 0
    while i < len(parts):
        if parts[i] in "MLCQZ":
            result.append(parts[i])
            i += 1
        else:
            result.append(xy(place(float(parts[i]), float(parts[i + 1]))))
            i += 2
    return " ".join(result)


def clockwise(path):
    """The same outline (M C L Z), running clockwise: renderers join the shapes of one clip path by their direction."""
    parts = PATH_PARTS.findall(path)
    strokes = []  # where each begins, its two handles if it is a curve, where it ends
    here = None
    i = 0
    while i < len(parts):
        command = parts[i]
        i += 1
        if command == "Z":
            break
        while i < len(parts) and parts[i] not in "MLCQZ":
            count = 6 if command == "C" else 2
            numbers = [float(part) for part in parts[i : i + count]]
            i += count
            end = (numbers[-2], numbers[-1])
            strokes.append((here, numbers[:-2], end))
            here = end
    ends = [end for _, _, end in strokes]
    if sum(a[0] * b[1] - b[0] * a[1] for a, b in zip(ends, ends[1:] + ends[:1])) > 0:
        return path
    back = "".join(
        f"C{xy(handles[2:])} {xy(handles[:2])} {xy(start)}" if handles else f"L{xy(start)}"
        for start, handles, _ in strokes[:0:-1]
    )
    return f"M{xy(ends[-1])}{back}Z"


# ---------------------------------------------------------------- curves and shapes
def spline(points, steps=6):
    """Points on a smooth curve through the given ones."""
    first, last = points[0], points[-1]
    before = (2 * first[0] - points[1][0], 2 * first[1] - points[1][1])
    after = (2 * last[0] - points[-2][0], 2 * last[1] - points[-2][1])
    points = [before, *points, after]

    def between(a, b, c, d, t):
        return 0.5 * (2 * b + (c - a) * t + (2 * a - 5 * b + 4 * c - d) * t * t + (3 * b - a - 3 * c + d) * t**3)

    result = []
    for i in range(1, len(points) - 2):
        (ax, ay), (bx, by), (cx, cy), (dx, dy) = points[i - 1 : i + 3]
        for step in range(steps):
            t = step / steps
            result.append((between(ax, bx, cx, dx, t), between(ay, by, cy, dy, t)))
    return result + [last]


def curve(a, b, c, d):
    """From b to c, on the way from a to d."""
    return (
        f"C{b[0] + (c[0] - a[0]) / 6:.1f} {b[1] + (c[1] - a[1]) / 6:.1f} "
        f"{c[0] - (d[0] - b[0]) / 6:.1f} {c[1] - (d[1] - b[1]) / 6:.1f} {xy(c)}"
    )


def smooth(points):
    """A smooth line through the points, without the M to its beginning."""
    last = len(points) - 1
    return "".join(
        curve(points[max(i - 1, 0)], points[i], points[i + 1], points[min(i + 2, last)]) for i in range(last)
    )


def ring(points):
    """A closed smooth outline through the points."""
    count = len(points)
    curves = (curve(points[i - 1], points[i], points[(i + 1) % count], points[(i + 2) % count]) for i in range(count))
    return f"M{xy(points[0])}{''.join(curves)}Z"


def strand(points, width, root=0.1, tip=0.0, peak=0.5):
    """A tapering strand of hair along the points: half as wide as `width` at `peak` (0 root, 1 tip).

    root: width at the root, as a share; tip: 0 pointed, above cut off, below rounded.
    """
    round_tip, tip = tip < 0, abs(tip)
    steps = 3 if len(points) == 3 else max(2, (8 if width > 8 else 6) // (len(points) - 1))
    spine = spline(points, steps)
    last = len(spine) - 1
    left, right = [], []
    for i, (x, y) in enumerate(spine):
        t = i / last
        if t < peak:
            share = root + (1 - root) * math.sin(math.pi / 2 * t / peak)
        else:
            share = tip + (1 - tip) * (1 - ((t - peak) / (1 - peak)) ** 2.1)
        x0, y0 = spine[max(i - 1, 0)]
        x1, y1 = spine[min(i + 1, last)]
        length = math.hypot(x1 - x0, y1 - y0) or 1
        dx, dy = -(y1 - y0) / length * width * share, (x1 - x0) / length * width * share
        left.append((x + dx, y + dy))
        right.append((x - dx, y - dy))
    if tip == 0:
        left[-1] = right[-1] = spine[-1]
    right.reverse()
    end = f"L{xy(right[0])}" if tip else ""
    if round_tip:
        (x0, y0), (x1, y1) = spine[-2], spine[-1]
        length = math.hypot(x1 - x0, y1 - y0) or 1
        reach = width * tip * 1.25
        dx, dy = (x1 - x0) / length * reach, (y1 - y0) / length * reach
        end = f"C{xy((left[-1][0] + dx, left[-1][1] + dy))} {xy((right[0][0] + dx, right[0][1] + dy))} {xy(right[0])}"
    return f"M{xy(left[0])}{smooth(left)}{end}{smooth(right)}Z"


def oval(x, y, rx, ry):
    """An ellipse as a path; rx, ry = half its width and height."""
    bend = 0.5523
    return (
        f"M{x - rx:.1f} {y:.1f}"
        f"C{x - rx:.1f} {y - ry * bend:.1f} {x - rx * bend:.1f} {y - ry:.1f} {x:.1f} {y - ry:.1f}"
        f"C{x + rx * bend:.1f} {y - ry:.1f} {x + rx:.1f} {y - ry * bend:.1f} {x + rx:.1f} {y:.1f}"
        f"C{x + rx:.1f} {y + ry * bend:.1f} {x + rx * bend:.1f} {y + ry:.1f} {x:.1f} {y + ry:.1f}"
        f"C{x - rx * bend:.1f} {y + ry:.1f} {x - rx:.1f} {y + ry * bend:.1f} {x - rx:.1f} {y:.1f}Z"
    )


def star(x, y, outer, inner, points=5, turn=-90):
    """A star; `turn` is where its first point looks, in degrees (-90 = up)."""
    corners = []
    for i in range(2 * points):
        radius = inner if i % 2 else outer
        angle = math.radians(turn + i * 180 / points)
        corners.append(xy((x + radius * math.cos(angle), y + radius * math.sin(angle))))
    return "M" + "L".join(corners) + "Z"


def cone(x, y, to_x, to_y, near, far):
    """The corners of a beam of light; near, far = half its width at both ends."""
    length = math.hypot(to_x - x, to_y - y)
    across_x, across_y = -(to_y - y) / length, (to_x - x) / length
    return (
        (x + across_x * near, y + across_y * near),
        (to_x + across_x * far, to_y + across_y * far),
        (to_x - across_x * far, to_y - across_y * far),
        (x - across_x * near, y - across_y * near),
    )


# ---------------------------------------------------------------- the sheet
class Sheet:
    """Collects SVG elements. The name stands before every id, so that several sheets can share one document."""

    def __init__(self, name, rim=None, seed=None):
        self.name = name
        self.rim = rim  # colours of the light from the left and from the right
        self.random = random.Random(seed or name)
        self.definitions = []
        self.elements = []
        self.known = {}  # definitions that are there already, and their ids
        self.count = 0

    def find_kind(self, family, kind):
        """One of many: ("hat", "beret") is the method hat_beret()."""
        method = getattr(self, f"{family}_{kind}".replace("-", "_"), None)
        if not method:
            known = [name.removeprefix(family + "_") for name in dir(self) if name.startswith(family + "_")]
            raise ValueError(f'There is no {family}_{kind}, but: {", ".join(known)}')
        return method

    def draw_kind(self, family, kind, *more):
        return self.find_kind(family, kind)(*more)

    def new_id(self):
        self.count += 1
        return f"{self.name}{self.count}"

    def add(self, element):
        self.elements.append(element)

    def begin(self, attributes=""):
        """A group, until end()."""
        self.add(f"<g {attributes}>" if attributes else "<g>")

    def end(self):
        self.add("</g>")

    def clip(self, path):
        """Until end(), only what lies within the path is seen."""
        name = self.new_id()
        self.definitions.append(f'<clipPath id="{name}"><path d="{path}"/></clipPath>')
        self.add(f'<g clip-path="url(#{name})">')

    # ---- paints: stops are (where, colour) or (where, colour, opacity), from 0 to 1
    def linear(self, stops, x1=0, y1=0, x2=0, y2=1, user=False):
        """Colours that change from (x1, y1) to (x2, y2): in the shape's box, or with `user` in the sheet's units."""
        units = ' gradientUnits="userSpaceOnUse"' if user else ""
        return self.paint("linear", f'x1="{x1:g}" y1="{y1:g}" x2="{x2:g}" y2="{y2:g}"{units}', stops)

    def radial(self, stops, cx=0.5, cy=0.5, r=0.5, user=False):
        """Colours that change from the middle outwards."""
        units = ' gradientUnits="userSpaceOnUse"' if user else ""
        return self.paint("radial", f'cx="{cx:g}" cy="{cy:g}" r="{r:g}"{units}', stops)

    def paint(self, kind, measures, stops):
        inside = ""
        for where, colour, *opacity in stops:
            faint = f' stop-opacity="{opacity[0]:g}"' if opacity and opacity[0] != 1 else ""
            inside += f'<stop offset="{where:g}" stop-color="{colour}"{faint}/>'
        gradient = f"{measures}>{inside}</{kind}Gradient>"
        if gradient not in self.known:
            self.known[gradient] = self.new_id()
            self.definitions.append(f'<{kind}Gradient id="{self.known[gradient]}" {gradient}')
        return f"url(#{self.known[gradient]})"

    # ---- shapes
    def opacity(self, opacity, filled, stroked):
        """Opacity of the paint: an element's own costs a layer as large as the picture."""
        if opacity == 1:
            return ""
        return f' {"" if filled and stroked else "fill-" if filled else "stroke-"}opacity="{opacity:g}"'

    def path(self, path, fill="none", opacity=1, stroke=None, width=0, more=""):
        """A path with a fill, a stroke of some width, or both; `more` = further attributes."""
        faint = self.opacity(opacity, fill != "none", stroke or "stroke=" in more)
        line = ""
        if stroke:
            line = f' stroke="{stroke}" stroke-width="{width:g}" stroke-linecap="round" stroke-linejoin="round"'
        self.add(f'<path d="{path}" fill="{fill}"{faint}{line}{" " + more if more else ""}/>')

    def ellipse(self, x, y, rx, ry=None, fill="#fff", opacity=1, more=""):
        faint = self.opacity(opacity, fill != "none", "stroke=" in more)
        self.add(f'<ellipse cx="{x:.1f}" cy="{y:.1f}" rx="{rx:.1f}" ry="{ry or rx:.1f}" fill="{fill}"{faint} {more}/>')

    def spot(self, x, y, rx, ry, turn, colour, opacity):
        """A turned spot that fades from its middle.

        Measured in its own units: librsvg stretches other paints over the upright box of what is turned.
        """
        self.begin(f'transform="translate({x:.1f} {y:.1f}) rotate({turn:g}) scale({rx / ry:.2f} 1)"')
        stops = [(0, colour, opacity), (0.35, colour, opacity * 0.78), (0.7, colour, opacity * 0.25), (1, colour, 0)]
        self.ellipse(0, 0, ry, fill=self.radial(stops, 0, 0, ry, True))
        self.end()

    def rim_light(self, path, width=7, opacity=0.9, reach=0.22, only=0):
        """Stage light on the left and right edge of a shape (only: -1 left, 1 right)."""
        left, right = self.rim
        stops = [
            (0, left, opacity if only < 1 else 0),
            (reach, left, 0),
            (1 - reach, right, 0),
            (1, right, opacity if only > -1 else 0),
        ]
        light = self.linear(stops, x2=1, y2=0)
        self.clip(path)
        self.path(path, stroke=light, width=width * 2)
        self.end()
