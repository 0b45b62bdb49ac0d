"""The edge of a drawing: rsvg-convert renders it, and its silhouette is traced as one path."""

import math
import struct
import subprocess
import zlib

from pen import CARD_H, CARD_W, xy

LEVEL = 128  # of opacity, where the edge lies
# Which sides of a square the edge joins, by the corners that are covered (top left 1, top right 2, bottom right 4,
# bottom left 8): from side to side, with the covered ground on the same hand.
WAYS = {
    1: ("left top",),
    2: ("top right",),
    3: ("left right",),
    4: ("right bottom",),
    5: ("left top", "right bottom"),
    6: ("top bottom",),
    7: ("left bottom",),
    8: ("bottom left",),
    9: ("bottom top",),
    10: ("top right", "bottom left"),
    11: ("bottom right",),
    12: ("right left",),
    13: ("right top",),
    14: ("top left",),
}


def opacities(svg, width, height):
    """Alpha of a rendered picture, row by row."""
    command = ["rsvg-convert", "-w", str(width), "-h", str(height)]
    png = subprocess.run(command, input=svg.encode(), capture_output=True, check=True).stdout
    data, i = b"", 8
    while i < len(png):
        length, kind = struct.unpack(">I4s", png[i : i + 8])
        if kind == b"IDAT":
            data += png[i + 8 : i + 8 + length]
        i += length + 12
    raw = zlib.decompress(data)
    rows, above = [], bytearray(width * 4)
    for y in range(height):
        start = y * (width * 4 + 1)
        row = unfiltered(raw[start], bytearray(raw[start + 1 : start + 1 + width * 4]), above)
        rows.append(row[3::4])
        above = row
    return rows


def unfiltered(kind, row, above):
    """A row of a PNG as it was before it was made easy to pack."""
    if not kind:
        return row
    for x in range(len(row)):
        left, up, corner = row[x - 4] if x > 3 else 0, above[x], above[x - 4] if x > 3 else 0
        if kind == 1:
            guess = left
        elif kind == 2:
            guess = up
        elif kind == 3:
            guess = (left + up) // 2
        else:
            distances = abs(up - corner), abs(left - corner), abs(left + up - 2 * corner)
            guess = (left, up, corner)[distances.index(min(distances))]
        row[x] = (row[x] + guess) & 255
    return row


def outline(svg, fine=1.0, least=120):
    """The edge of what is drawn on clear ground, as one path (holes included).

    fine: how far it may lie off; least: the smallest area that counts.
    """
    empty = bytes(CARD_W + 2)
    rows = [empty] + [b"\0" + bytes(row) + b"\0" for row in opacities(svg, CARD_W, CARD_H)] + [empty]
    following = steps(rows)
    path = ""
    while following:
        side = next(iter(following))
        ring = []
        while side in following:
            ring.append(crossing(rows, side))
            side = following.pop(side)
        area = abs(sum(a[0] * b[1] - b[0] * a[1] for a, b in zip(ring, ring[1:] + ring[:1]))) / 2
        if area > least:
            half = len(ring) // 2
            points = thinned(ring[: half + 1], fine)[:-1] + thinned(ring[half:] + ring[:1], fine)[:-1]
            path += "M" + "L".join(map(xy, points)) + "Z"
    return path


def steps(rows):
    """From each side of a square that the edge crosses to the next one."""
    following = {}
    for y in range(len(rows) - 1):
        upper, lower = rows[y], rows[y + 1]
        for x in range(CARD_W + 1):
            covered = (upper[x] > LEVEL) + 2 * (upper[x + 1] > LEVEL) + 4 * (lower[x + 1] > LEVEL)
            covered += 8 * (lower[x] > LEVEL)
            if covered in WAYS:
                sides = dict(top=("h", x, y), right=("v", x + 1, y), bottom=("h", x, y + 1), left=("v", x, y))
                for way in WAYS[covered]:
                    start, end = way.split()
                    following[sides[start]] = sides[end]
    return following


def crossing(rows, side):
    """Where the edge crosses a side, between two pixels."""
    kind, x, y = side
    one, other = rows[y][x], rows[y][x + 1] if kind == "h" else rows[y + 1][x]
    share = (LEVEL + 0.5 - one) / (other - one)
    return (x - 0.5 + share, y - 0.5) if kind == "h" else (x - 0.5, y - 0.5 + share)


def thinned(points, fine):
    """Without what lies on a straight line."""
    if len(points) < 3:
        return points
    (x1, y1), (x2, y2) = points[0], points[-1]
    length = math.hypot(x2 - x1, y2 - y1) or 1e-9

    def off(point):
        x, y = point
        if length <= 0.01:
            return math.hypot(x - x1, y - y1)
        return abs((x2 - x1) * (y1 - y) - (x1 - x) * (y2 - y1)) / length

    far, i = max((off(point), i) for i, point in enumerate(points[1:-1], 1))
    if far <= fine:
        return [points[0], points[-1]]
    return thinned(points[: i + 1], fine)[:-1] + thinned(points[i:], fine)
