"""Shapes, lights and paints as SVG text, like those of the kit."""

import random
import zlib

import kit
from pen import cone, mix, star, xy

INK, PINK, CYAN, GOLD, GREEN, RED, VIOLET = "#0B0A1C", "#FF4F9A", "#35D0FF", "#FFC94A", "#4BE39B", "#FF5D5D", "#9B7BFF"


def faint(opacity):
    return f' opacity="{opacity:g}"' if opacity != 1 else ""


# ---------------------------------------------------------------- paints: stops are (where, colour[, opacity])
def name_of(*measures):
    """The same name for the same thing, so that it is defined once."""
    return f"p{zlib.crc32(repr(measures).encode()):x}"


def linear(*stops, x1=0, y1=0, x2=0, y2=1, user=False):
    name = name_of(stops, x1, y1, x2, y2, user)
    kit.define(name, kit.linear(name, stops, x1, y1, x2, y2, "userSpaceOnUse" if user else None))
    return f"url(#{name})"


def radial(*stops, cx=0.5, cy=0.5, r=0.5):
    name = name_of(stops, cx, cy, r)
    kit.define(name, kit.radial(name, stops, cx, cy, r))
    return f"url(#{name})"


# ---------------------------------------------------------------- shapes
def path(line, fill="none", stroke=None, width=0, opacity=1, more=""):
    edge = ""
    if stroke:
        edge = f' stroke="{stroke}" stroke-width="{width:g}" stroke-linecap="round" stroke-linejoin="round"'
    return f'<path d="{line}" fill="{fill}"{edge}{faint(opacity)} {more}/>'


def ellipse(x, y, rx, ry=None, fill="#fff", opacity=1, more=""):
    ry = rx if ry is None else ry
    return f'<ellipse cx="{x:.1f}" cy="{y:.1f}" rx="{rx:.1f}" ry="{ry:.1f}" fill="{fill}"{faint(opacity)} {more}/>'


def polygon(*points):
    return "M" + "L".join(xy(point) for point in points) + "Z"


def box(x, y, width, height, radius=0):
    """The outline of a rectangle, to clip with."""
    return f'<rect x="{x:g}" y="{y:g}" width="{width:g}" height="{height:g}" rx="{radius:g}"/>'


def clip(outline, drawn):
    """Only what lies within the outline is seen."""
    name = name_of("clip", outline)
    kit.define(name, f'<clipPath id="{name}">{outline}</clipPath>')
    return f'<g clip-path="url(#{name})">{drawn}</g>'


def placed(x, y, size, drawn, turn=0, opacity=1):
    """What is drawn round 0, 0 stands at x, y."""
    turned = f" rotate({turn:g})" if turn else ""
    return f'<g transform="translate({x:g} {y:g}){turned} scale({size:g})"{faint(opacity)}>{drawn}</g>'


def kestrel(x, y, size, fill="url(#g-neon)", opacity=1):
    return kit.kestrel(x, y, size, fill, faint(opacity))


# ---------------------------------------------------------------- lights
def glow(x, y, rx, colour, opacity=0.6, ry=None):
    return ellipse(x, y, rx, ry, radial((0, colour, opacity), (0.4, colour, opacity * 0.42), (1, colour, 0)))


def beam(x, y, to_x, to_y, near, far, colour, opacity=0.5):
    """Light that fades on its way: see cone()."""
    outline = polygon(*cone(x, y, to_x, to_y, near, far))
    stops = (0, colour, opacity), (0.35, colour, opacity * 0.45), (1, colour, 0)
    return path(outline, linear(*stops, x1=round(x), y1=round(y), x2=round(to_x), y2=round(to_y), user=True))


def blurred_light(x, y, radius, colour, opacity):
    """A light out of focus."""
    rim = mix(colour, "#FFFFFF", 0.4)
    stops = (0, colour, opacity * 0.55), (0.82, colour, opacity * 0.7), (0.93, rim, opacity), (1, colour, 0)
    return ellipse(x, y, radius, fill=radial(*stops))


def dust(count, width, height, seed=1, colours=("#fff", GOLD, PINK, CYAN), largest=5, left=0, top=0):
    """Small glints, strewn between left, top and width, height."""
    chance = random.Random(seed)
    drawn = ""
    for _ in range(count):
        x, y = round(chance.uniform(left, width), 1), round(chance.uniform(top, height), 1)
        glint = star(x, y, chance.uniform(1.4, largest), 0.6, 4)
        drawn += path(glint, chance.choice(colours), opacity=round(chance.uniform(0.3, 0.95), 2))
    return drawn


def confetti(count, width, height, seed=1, size=1):
    chance = random.Random(seed)
    drawn = ""
    for _ in range(count):
        half = chance.uniform(3, 7) * size
        drawn += (
            f'<path transform="translate({chance.uniform(0, width):.0f} {chance.uniform(0, height):.0f}) '
            f'rotate({chance.uniform(0, 180):.0f})" d="M{-half:.1f} {-half * 0.45:.1f}h{half * 1.7:.1f}'
            f'l{half * 0.3:.1f} {half * 0.9:.1f}h{-half * 1.7:.1f}z" '
            f'fill="{chance.choice(("#FF8CBF", "#9BEBFF", "#FFE7A6", "#BFAEFF", "#A5F7CE"))}" '
            f'opacity="{chance.uniform(0.5, 1):.1f}"/>'
        )
    return drawn


def stripe(x, width, top, foot, lean, fill="#fff", opacity=1):
    """A slanted strip of light; its foot lies so much further left."""
    corners = (x, top), (x + width, top), (x + width - lean, foot), (x - lean, foot)
    return path(polygon(*corners), fill, opacity=opacity)


# ---------------------------------------------------------------- shade for words
def shade_left(width, height, opacity, colour, share=0.62):
    stops = (0, colour, opacity), (share * 0.6, colour, opacity * 0.6), (share, colour, 0)
    return kit.rectangle(0, 0, width, height, 0, linear(*stops, x1=0, x2=1, y2=0))


def shade_foot(width, height, opacity, colour, share):
    stops = (0, colour, 0), (0.55, colour, opacity * 0.75), (1, colour, opacity)
    return kit.rectangle(0, height * (1 - share), width, height * share, 0, linear(*stops))
