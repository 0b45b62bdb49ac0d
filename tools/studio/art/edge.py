"""The edge of a drawing: rsvg-convert renders it, and its silhouette is traced as one path."""

import math
import struct
import subprocess
import zlib
from pen import CARD_H, CARD_W, xy


def pixels(svg, w, h):
    """Alpha of a rendered picture, row by row."""
    png = subprocess.run(
        ["rsvg-convert", "-w", str(w), "-h", str(h)], input=svg.encode(), capture_output=True, check=True
    ).stdout
    data, i = b"", 8
    while i < len(png):
        n, kind = struct.unpack(">I4s", png[i : i + 8])
        data += png[i + 8 : i + 8 + n] if kind == b"IDAT" else b""
        i += n + 12
    raw = zlib.decompress(data)
    rows, old = [], bytearray(w * 4)
    for y in range(h):
        f, r = raw[y * (w * 4 + 1)], bytearray(raw[y * (w * 4 + 1) + 1 : (y + 1) * (w * 4 + 1)])
        for x in range(w * 4) if f else ():
            a, b, c = r[x - 4] if x > 3 else 0, old[x], old[x - 4] if x > 3 else 0
            if f == 1:
                v = a
            elif f == 2:
                v = b
            elif f == 3:
                v = (a + b) // 2
            else:
                p = a + b - c
                q = abs(p - a), abs(p - b), abs(p - c)
                v = (a, b, c)[q.index(min(q))]
            r[x] = (r[x] + v) & 255
        rows.append(r[3::4])
        old = r
    return rows


def outline(svg, fine=1.0, least=120):
    """The edge of what is drawn on clear ground, as one path (holes included)."""
    A = [bytes(CARD_W + 2)] + [b"\0" + bytes(r) + b"\0" for r in pixels(svg, CARD_W, CARD_H)] + [bytes(CARD_W + 2)]
    T = 128
    step = {}
    for y in range(len(A) - 1):
        u, v = A[y], A[y + 1]
        for x in range(CARD_W + 1):
            a, b, c, d = u[x] > T, u[x + 1] > T, v[x + 1] > T, v[x] > T
            k = a + 2 * b + 4 * c + 8 * d
            if k in (0, 15):
                continue
            N, E, S, O = ("h", x, y), ("v", x + 1, y), ("h", x, y + 1), ("v", x, y)
            for p, q in {
                1: ((O, N),),
                2: ((N, E),),
                3: ((O, E),),
                4: ((E, S),),
                5: ((O, N), (E, S)),
                6: ((N, S),),
                7: ((O, S),),
                8: ((S, O),),
                9: ((S, N),),
                10: ((N, E), (S, O)),
                11: ((S, E),),
                12: ((E, O),),
                13: ((E, N),),
                14: ((N, O),),
            }[k]:
                step[p] = q

    def at(e):
        k, x, y = e
        a, b = (A[y][x], A[y][x + 1]) if k == "h" else (A[y][x], A[y + 1][x])
        t = (T + 0.5 - a) / (b - a)
        return (x - 0.5 + t, y - 0.5) if k == "h" else (x - 0.5, y - 0.5 + t)

    def thin(P):  # leave out what lies on a straight line
        if len(P) < 3:
            return P
        (a, b), (c, d) = P[0], P[-1]
        l = math.hypot(c - a, d - b) or 1e-9
        far, i = max(
            (abs((c - a) * (b - y) - (a - x) * (d - b)) / l if l > 0.01 else math.hypot(x - a, y - b), i)
            for i, (x, y) in enumerate(P[1:-1], 1)
        )
        return thin(P[: i + 1])[:-1] + thin(P[i:]) if far > fine else [P[0], P[-1]]

    out = ""
    while step:
        e = next(iter(step))
        ring = []
        while e in step:
            ring.append(at(e))
            e = step.pop(e)
        area = abs(sum(p[0] * q[1] - q[0] * p[1] for p, q in zip(ring, ring[1:] + ring[:1]))) / 2
        if area > least:
            h = len(ring) // 2
            P = thin(ring[: h + 1])[:-1] + thin(ring[h:] + ring[:1])[:-1]
            out += "M" + "L".join(f"{xy(p)}" for p in P) + "Z"
    return out
