"""Blurred lights and shadows become a few stacked shapes: the same look, quick at every size."""

import re

BLURS = dict(b2=2, b4=4, b8=8)  # how many units each reaches
BLURRED = re.compile(r'<(rect|circle|ellipse|path)((?: [^<>]*?)? filter="url\(#\w+\)"[^<>]*?) ?/>')
FILTER = re.compile(r' ?filter="url\(#(\w+)\)"')


def measure(attributes, name, otherwise=0.0):
    found = re.search(rf'(?<![\w-]){name}="(-?[\d.]+)"', attributes)
    return float(found[1]) if found else otherwise


def without(attributes, names):
    return re.sub(rf' (?:{names})="[^"]*"', "", attributes)


def stacked_lines(tag, attributes, reach, count, opacity):
    """The shape with ever wider strokes."""
    is_line = 'stroke="' in attributes and 'fill="none"' in attributes
    width = measure(attributes, "stroke-width", 1 if is_line else 0)
    colour = re.search(r' (?:stroke|fill)="(?!none)([^"]*)"', attributes)[1]
    kept = without(attributes, "stroke|stroke-width")
    return "".join(
        f'<{tag}{kept} stroke="{colour}" stroke-width="{width + reach * 3 * (i + 0.4) / count:.1f}" '
        f'stroke-linejoin="round" opacity="{opacity * 0.85 / count:.3f}"/>'
        for i in range(count)
    )


def grown(tag, attributes, by):
    """The shape's beginning, larger by so much on each side; nothing if nothing is left of it."""
    if tag == "rect":
        width, height = measure(attributes, "width") + 2 * by, measure(attributes, "height") + 2 * by
        if min(width, height) <= 0:
            return ""
        x, y, radius = measure(attributes, "x") - by, measure(attributes, "y") - by, measure(attributes, "rx") + by
        return (
            f'<rect x="{x:.1f}" y="{y:.1f}" width="{width:.1f}" height="{height:.1f}" rx="{max(0, radius):.1f}"'
            + without(attributes, "x|y|width|height|rx")
        )
    if tag == "circle":
        radius = measure(attributes, "r") + by
        return f'<circle r="{radius:.1f}"{without(attributes, "r")}' if radius > 0 else ""
    rx, ry = measure(attributes, "rx") + by, measure(attributes, "ry") + by
    return f'<ellipse rx="{rx:.1f}" ry="{ry:.1f}"{without(attributes, "rx|ry")}' if min(rx, ry) > 0 else ""


def stacked(match):
    tag, attributes = match[1], match[2]
    blur = FILTER.search(attributes)
    reach = BLURS[blur[1]]
    attributes = attributes.replace(blur[0], "")
    opacity = measure(attributes, "opacity", 1)
    attributes = without(attributes, "opacity")
    count = 4 if reach < 8 else 6
    if tag == "path" or 'stroke="' in attributes and 'fill="none"' in attributes:
        return stacked_lines(tag, attributes, reach, count, opacity)
    shapes = (grown(tag, attributes, reach * 1.7 * (1 - 2 * (i + 0.5) / count)) for i in range(count))
    return "".join(f'{shape} opacity="{opacity * 1.15 / count:.3f}"/>' for shape in shapes if shape)


def softened(svg):
    return BLURRED.sub(stacked, svg)
