"""Path data: boxes, polygons, and the signs of the kit in the few commands that drawings are made of."""

import math
import re

import kit
from pen import moved, xy

MEASURES = dict(M=2, L=2, H=1, V=1, C=6, S=4, Q=4, A=7, Z=0)  # how many numbers follow a command
SIZES = r' (cx|cy|rx|ry|r|x|y|width|height|stroke-width)="(-?[\d.]+)"'
TURN = r"rotate\((-?[\d.]+) ([\d.]+) ([\d.]+)\)"


def box(x, y, width, height, radius=0):
    right, foot = x + width, y + height
    return (
        f"M{x + radius:g} {y:g}H{right - radius:g}Q{right:g} {y:g} {right:g} {y + radius:g}V{foot - radius:g}"
        f"Q{right:g} {foot:g} {right - radius:g} {foot:g}H{x + radius:g}Q{x:g} {foot:g} {x:g} {foot - radius:g}"
        f"V{y + radius:g}Q{x:g} {y:g} {x + radius:g} {y:g}Z"
    )


def polygon(*points):
    return "M" + "L".join(xy(point) for point in points) + "Z"


def slanted(x, width, lean, top, foot):
    """A stripe that stands on its foot at x and leans to the right."""
    return polygon((x + lean, top), (x + lean + width, top), (x + width, foot), (x, foot))


def placed(path, x, y, size):
    return moved(path, lambda across, down: (x + across * size, y + down * size))


def curves(path):
    """The same path in absolute M L C Q Z: icons also use arcs, H, V and relative measures."""
    parts = re.findall(r"[A-Za-z]|-?\d*\.?\d+", path)
    i = 0
    x = y = start_x = start_y = 0
    result = []
    command = ""
    while i < len(parts):
        if parts[i].isalpha():
            command = parts[i]
            i += 1
        kind, is_relative = command.upper(), command.islower()
        numbers = [float(part) for part in parts[i : i + MEASURES[kind]]]
        i += MEASURES[kind]
        if kind == "Z":
            result.append("Z")
            x, y = start_x, start_y
            continue
        if kind == "A":
            end = numbers[5] + (x if is_relative else 0), numbers[6] + (y if is_relative else 0)
            result += arc((x, y), *numbers[:5], end)
            x, y = end
            continue
        if kind == "H":
            numbers = [numbers[0] + (x if is_relative else 0), y]
        elif kind == "V":
            numbers = [x, numbers[0] + (y if is_relative else 0)]
        elif is_relative:
            numbers = [number + (y if place % 2 else x) for place, number in enumerate(numbers)]
        result.append(("L" if kind in "HV" else kind) + " ".join(f"{number:.4f}" for number in numbers))
        x, y = numbers[-2:]
        if kind == "M":
            start_x, start_y = x, y
            command = "l" if is_relative else "L"  # further numbers are lines
    return "".join(result)


def arc(start, rx, ry, turn, is_large, is_clockwise, end):
    """An SVG arc as curves: it is found on a circle of radius 1 around 0, 0 and then brought to its place."""
    if start == end:
        return []
    (x1, y1), (x2, y2) = start, end
    cos, sin = math.cos(math.radians(turn)), math.sin(math.radians(turn))
    half_x, half_y = (x1 - x2) / 2, (y1 - y2) / 2
    x, y = cos * half_x + sin * half_y, cos * half_y - sin * half_x
    grow = math.sqrt(max(1, (x / rx) ** 2 + (y / ry) ** 2))  # radii that don't reach from start to end
    rx *= grow
    ry *= grow
    away = (rx * y) ** 2 + (ry * x) ** 2
    away = math.sqrt(max(0, (rx * ry) ** 2 - (rx * y) ** 2 - (ry * x) ** 2) / away)
    if is_large == is_clockwise:
        away = -away
    middle_x, middle_y = away * rx * y / ry, -away * ry * x / rx
    first = math.atan2((y - middle_y) / ry, (x - middle_x) / rx)
    sweep = math.atan2((-y - middle_y) / ry, (-x - middle_x) / rx) - first
    if is_clockwise and sweep < 0:
        sweep += 2 * math.pi
    if not is_clockwise and sweep > 0:
        sweep -= 2 * math.pi

    def place(across, down):
        return (
            cos * rx * across - sin * ry * down + cos * middle_x - sin * middle_y + (x1 + x2) / 2,
            sin * rx * across + cos * ry * down + sin * middle_x + cos * middle_y + (y1 + y2) / 2,
        )

    count = max(1, math.ceil(abs(sweep) / 1.6))
    step = sweep / count
    handle = 4 / 3 * math.tan(step / 4)
    result = []
    for i in range(count):
        here, there = first + i * step, first + (i + 1) * step
        points = (
            place(math.cos(here) - handle * math.sin(here), math.sin(here) + handle * math.cos(here)),
            place(math.cos(there) + handle * math.sin(there), math.sin(there) - handle * math.cos(there)),
            place(math.cos(there), math.sin(there)),
        )
        result.append("C" + " ".join(f"{x:.4f} {y:.4f}" for x, y in points))
    return result


def enlarged(svg):
    """A sign of the kit with all measures times 10, so that it bears being rounded to tenths."""

    def grow(number):
        return f"{round(float(number) * 10, 2):g}"

    def path(match):
        return f' d="{moved(curves(match[1]), lambda x, y: (x * 10, y * 10))}"'

    svg = re.sub(r' d="([^"]+)"', path, svg)
    svg = re.sub(SIZES, lambda match: f' {match[1]}="{grow(match[2])}"', svg)
    return re.sub(TURN, lambda match: f"rotate({match[1]} {grow(match[2])} {grow(match[3])})", svg)


MARK = curves(" ".join(kit.kestrel_bars()))
SMALL_MARK = curves(" ".join(kit.kestrel_bars(kit.FIVE)))
