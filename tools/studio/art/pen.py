"""Colours, curves and the sheet of SVG elements that the drawing programs share."""

import math
import random
import re

INK = "#1B0F2B"  # darkest drawing colour (never pure black)


# ----------------------------------------------------------------- helpers
def rgb(h):
    h = h.lstrip("#")
    h = h if len(h) > 3 else "".join(c * 2 for c in h)
    return [int(h[i : i + 2], 16) for i in (0, 2, 4)]


def mix(a, b, t):
    return "#%02X%02X%02X" % tuple(round(x + (y - x) * t) for x, y in zip(rgb(a), rgb(b)))


def lum(h):
    r, g, b = rgb(h)
    return (0.3 * r + 0.59 * g + 0.11 * b) / 255


TOK = re.compile(r"[MLCQZ]|-?\d*\.?\d+")


def mp(d, f=None):
    """Map every coordinate pair of an absolute path (M L C Q Z) through f(x, y)."""
    f = f or (lambda x, y: (x, y))
    out = []
    t = TOK.findall(d)
    i = 0
    while i < len(t):
        if t[i] in "MLCQZ":
            out.append(t[i])
            i += 1
        else:
            x, y = f(float(t[i]), float(t[i + 1]))
            out.append(f"{x:.1f} {y:.1f}")
            i += 2
    return " ".join(out)


def slim(t):
    """Shorter SVG text: no trailing zeros, no needless blanks in path data."""
    t = re.sub(
        r' d="([^"]+)"',
        lambda m: ' d="%s"'
        % re.sub(r" ?([MLCQZHVvhlcAaz]) ?", r"\1", re.sub(r"(?<![\d.])(-?\d+)\.0(?=\D|$)", r"\1", m[1])).replace(
            " -", "-"
        ),
        t,
    )
    return re.sub(r" +/>", "/>", t)


def flip(d):
    return mp(d, lambda x, y: (-x, y))


def side(d, e):
    return d if e > 0 else flip(d)


def spline(p, n=6):
    """Points on a Catmull-Rom curve through p."""
    q = (
        [(2 * p[0][0] - p[1][0], 2 * p[0][1] - p[1][1])]
        + list(p)
        + [(2 * p[-1][0] - p[-2][0], 2 * p[-1][1] - p[-2][1])]
    )
    out = []
    for i in range(1, len(q) - 2):
        for k in range(n):
            t = k / n
            a, b, c, d = q[i - 1 : i + 3]
            out.append(
                tuple(
                    0.5
                    * (
                        2 * b[j]
                        + (c[j] - a[j]) * t
                        + (2 * a[j] - 5 * b[j] + 4 * c[j] - d[j]) * t * t
                        + (3 * b[j] - a[j] - 3 * c[j] + d[j]) * t**3
                    )
                    for j in (0, 1)
                )
            )
    return out + [p[-1]]


def smooth(p):
    """Open Catmull-Rom curve through p as cubic commands (without the leading M)."""
    o = ""
    for i in range(len(p) - 1):
        a = p[max(i - 1, 0)]
        b = p[i]
        c = p[i + 1]
        d = p[min(i + 2, len(p) - 1)]
        o += f"C{b[0] + (c[0] - a[0]) / 6:.1f} {b[1] + (c[1] - a[1]) / 6:.1f} {c[0] - (d[0] - b[0]) / 6:.1f} {c[1] - (d[1] - b[1]) / 6:.1f} {xy(c)}"
    return o


def ring(p):
    """Closed smooth outline through p."""
    n = len(p)
    o = f"M{xy(p[0])}"
    for i in range(n):
        a, b, c, d = p[i - 1], p[i], p[(i + 1) % n], p[(i + 2) % n]
        o += f"C{b[0] + (c[0] - a[0]) / 6:.1f} {b[1] + (c[1] - a[1]) / 6:.1f} {c[0] - (d[0] - b[0]) / 6:.1f} {c[1] - (d[1] - b[1]) / 6:.1f} {xy(c)}"
    return o + "Z"


def lock(pts, w, root=0.1, tip=0.0, peak=0.5):
    """A tapering strand of hair: spine through pts, half width w at `peak`. tip 0 = pointed, >0 = cut, <0 = rounded."""
    rnd = tip < 0
    tip = abs(tip)
    n = 3 if len(pts) == 3 else max(2, (8 if w > 8 else 6) // (len(pts) - 1))
    s = spline(pts, n)
    m = len(s) - 1
    L = []
    R = []
    for i, (x, y) in enumerate(s):
        t = i / m
        f = (
            root + (1 - root) * math.sin(math.pi / 2 * t / peak)
            if t < peak
            else tip + (1 - tip) * (1 - ((t - peak) / (1 - peak)) ** 2.1)
        )
        x0, y0 = s[max(i - 1, 0)]
        x1, y1 = s[min(i + 1, m)]
        l = math.hypot(x1 - x0, y1 - y0) or 1
        nx, ny = -(y1 - y0) / l * w * f, (x1 - x0) / l * w * f
        L.append((x + nx, y + ny))
        R.append((x - nx, y - ny))
    if tip == 0:
        L[-1] = R[-1] = s[-1]
    R.reverse()
    if rnd:
        (x0, y0), (x1, y1) = s[-2], s[-1]
        l = math.hypot(x1 - x0, y1 - y0) or 1
        k = w * tip * 1.25
        ux, uy = (x1 - x0) / l * k, (y1 - y0) / l * k
        cap = f"C{L[-1][0] + ux:.1f} {L[-1][1] + uy:.1f} {R[0][0] + ux:.1f} {R[0][1] + uy:.1f} {xy(R[0])}"
    else:
        cap = f"L{xy(R[0])}" if tip else ""
    return f"M{xy(L[0])}" + smooth(L) + cap + smooth(R) + "Z"


def turned(d):
    """The same outline (M C L Z), always running clockwise: renderers join the shapes of one clip path by winding."""
    t = TOK.findall(d)
    i = 0
    S = []
    p = None
    while i < len(t):
        c = t[i]
        i += 1
        if c == "Z":
            break
        while i < len(t) and t[i] not in "MLCQZ":
            n = 6 if c == "C" else 2
            a = [float(v) for v in t[i : i + n]]
            i += n
            q = (a[-2], a[-1])
            S.append((p, a[:-2], q))
            p = q
    P = [q[2] for q in S]
    if sum(a[0] * b[1] - b[0] * a[1] for a, b in zip(P, P[1:] + P[:1])) > 0:
        return d
    return (
        f"M{xy(S[-1][2])}"
        + "".join(f"C{xy(c[2:])} {xy(c[:2])} {xy(a)}" if c else f"L{xy(a)}" for a, c, b in S[:0:-1])
        + "Z"
    )


def blob(x, y, rx, ry):
    k = 0.5523
    return (
        f"M{x - rx:.1f} {y:.1f}C{x - rx:.1f} {y - ry * k:.1f} {x - rx * k:.1f} {y - ry:.1f} {x:.1f} {y - ry:.1f}"
        f"C{x + rx * k:.1f} {y - ry:.1f} {x + rx:.1f} {y - ry * k:.1f} {x + rx:.1f} {y:.1f}"
        f"C{x + rx:.1f} {y + ry * k:.1f} {x + rx * k:.1f} {y + ry:.1f} {x:.1f} {y + ry:.1f}"
        f"C{x - rx * k:.1f} {y + ry:.1f} {x - rx:.1f} {y + ry * k:.1f} {x - rx:.1f} {y:.1f}Z"
    )


def star(x, y, R, r, n=5, rot=-90):
    return (
        "M"
        + "L".join(
            f"{x + (R if i % 2 == 0 else r) * math.cos(math.radians(rot + i * 180 / n)):.1f} {y + (R if i % 2 == 0 else r) * math.sin(math.radians(rot + i * 180 / n)):.1f}"
            for i in range(2 * n)
        )
        + "Z"
    )


SKIN = dict(
    porcelain="#FCE3D6",
    light="#F9D3BC",
    peach="#F3C3A2",
    honey="#E2AA80",
    tan="#CB9060",
    brown="#AA6C47",
    deep="#885534",
    ebony="#6B412E",
)


def xy(point):
    """A point as text, to a tenth."""
    x, y = point
    return f"{x:.1f} {y:.1f}"


def exact(point):
    x, y = point
    return f"{x:g} {y:g}"


def rounded(point):
    x, y = point
    return f"{x:.0f} {y:.0f}"


class Art:
    """Collects SVG elements; every id carries the artist id so portraits can share one document."""

    def __init__(s, p):
        s.p = p
        s.n = 0
        s.defs = []
        s.seen = {}
        s.o = []
        s.r = random.Random(p.get("who", p["id"]))

    def uid(s):
        s.n += 1
        return f'{s.p["id"]}{s.n}'

    def raw(s, t):
        s.o.append(t)

    def lin(s, stops, x1=0, y1=0, x2=0, y2=1, user=False):
        return s.once(
            '<linearGradient id="%%s" x1="%g" y1="%g" x2="%g" y2="%g"%s>%s</linearGradient>'
            % (x1, y1, x2, y2, ' gradientUnits="userSpaceOnUse"' if user else "", s.stops(stops))
        )

    def rad(s, stops, cx=0.5, cy=0.5, r=0.5, user=False):
        return s.once(
            '<radialGradient id="%%s" cx="%g" cy="%g" r="%g"%s>%s</radialGradient>'
            % (cx, cy, r, ' gradientUnits="userSpaceOnUse"' if user else "", s.stops(stops))
        )

    def once(s, t):
        if t not in s.seen:
            s.seen[t] = s.uid()
            s.defs.append(t % s.seen[t])
        return f"url(#{s.seen[t]})"

    def stops(s, st):
        return "".join(
            '<stop offset="%g" stop-color="%s"%s/>' % (o, c, "" if a == 1 else f' stop-opacity="{a:g}"')
            for o, c, a in [(tuple(x) + (1,))[:3] for x in st]
        )

    def alpha(s, op, fill, stroke):
        """Opacity of the paint: an element's own costs a layer as large as the picture."""
        return "" if op == 1 else f' {"" if fill and stroke else "fill-" if fill else "stroke-"}opacity="{op:g}"'

    def path(s, d, fill="none", op=1, stroke=None, sw=0, extra=""):
        s.raw(
            '<path d="%s" fill="%s"%s%s%s/>'
            % (
                d,
                fill,
                s.alpha(op, fill != "none", stroke or "stroke=" in extra),
                (
                    ""
                    if not stroke
                    else f' stroke="{stroke}" stroke-width="{sw:g}" stroke-linecap="round" stroke-linejoin="round"'
                ),
                " " + extra if extra else "",
            )
        )

    def ell(s, x, y, rx, ry=None, fill="#fff", op=1, extra=""):
        s.raw(
            f'<ellipse cx="{x:.1f}" cy="{y:.1f}" rx="{rx:.1f}" ry="{ry or rx:.1f}" '
            f'fill="{fill}"{s.alpha(op, fill != "none", "stroke=" in extra)} {extra}/>'
        )

    def soft(s, x, y, rx, ry, rot, c, a):
        """A turned spot that fades from its middle: measured in its own space, since librsvg stretches others over its upright box."""
        s.g(f'transform="translate({x:.1f} {y:.1f}) rotate({rot:g}) scale({rx / ry:.2f} 1)"')
        s.ell(0, 0, ry, fill=s.rad([(0, c, a), (0.35, c, a * 0.78), (0.7, c, a * 0.25), (1, c, 0)], 0, 0, ry, True))
        s.end()

    def clip(s, d):
        i = s.uid()
        s.defs.append(f'<clipPath id="{i}"><path d="{d}"/></clipPath>')
        s.raw(f'<g clip-path="url(#{i})">')

    def g(s, t=""):
        s.raw(f'<g{" " + t if t else ""}>')

    def end(s):
        s.raw("</g>")

    def rim(s, d, w=7, a=0.9, reach=0.22, only=0):
        """Stage light on the left and right edge of a shape (only: -1 left, 1 right), in the group's two colours."""
        l, r = s.p["rim"]
        i = s.lin(
            [(0, l, a if only < 1 else 0), (reach, l, 0), (1 - reach, r, 0), (1, r, a if only > -1 else 0)], 0, 0, 1, 0
        )
        s.clip(d)
        s.path(d, stroke=i, sw=w * 2)
        s.end()
