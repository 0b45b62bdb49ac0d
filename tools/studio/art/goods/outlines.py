"""Path data: signs and letters in the few commands that the drawings use, boxes and polygons."""
import math
import re

import kit
from pen import moved, xy


def curves(d):
    """Absolute path data with M L C Q Z only (icons use arcs, H and V)."""
    t = re.findall(r"[A-Za-z]|-?\d*\.?\d+", d)
    i = 0
    x = y = sx = sy = 0
    o = []
    c = ""
    while i < len(t):
        if t[i].isalpha():
            c = t[i]
            i += 1
        u = c.upper()
        rel = c.islower()
        n = dict(M=2, L=2, H=1, V=1, C=6, S=4, Q=4, A=7, Z=0)[u]
        a = [float(v) for v in t[i : i + n]]
        i += n
        if u == "Z":
            o.append("Z")
            x, y = sx, sy
            continue
        if u == "A":
            q = a[5] + (x if rel else 0), a[6] + (y if rel else 0)
            o += arc(x, y, *a[:5], *q)
            x, y = q
            continue
        if u == "H":
            a = [a[0] + (x if rel else 0), y]
        elif u == "V":
            a = [x, a[0] + (y if rel else 0)]
        elif rel:
            a = [v + (y if j % 2 else x) for j, v in enumerate(a)]
        o.append(("L" if u in "HV" else u) + " ".join(f"{v:.4f}" for v in a))
        x, y = a[-2:]
        if u == "M":
            sx, sy = x, y
            c = "l" if rel else "L"
    return "".join(o)


def arc(x1, y1, rx, ry, rot, big, sweep, x2, y2):
    """An SVG arc as cubic curves."""
    if (x1, y1) == (x2, y2):
        return []
    p = math.radians(rot)
    c, s = math.cos(p), math.sin(p)
    dx, dy = (x1 - x2) / 2, (y1 - y2) / 2
    u, v = c * dx + s * dy, c * dy - s * dx
    k = math.sqrt(max(1, (u / rx) ** 2 + (v / ry) ** 2))
    rx *= k
    ry *= k
    q = math.sqrt(max(0, (rx * ry) ** 2 - (rx * v) ** 2 - (ry * u) ** 2) / ((rx * v) ** 2 + (ry * u) ** 2)) * (
        1 if big != sweep else -1
    )
    cu, cv = q * rx * v / ry, -q * ry * u / rx
    t0 = math.atan2((v - cv) / ry, (u - cu) / rx)
    dt = math.atan2((-v - cv) / ry, (-u - cu) / rx) - t0
    if sweep and dt < 0:
        dt += 2 * math.pi
    if not sweep and dt > 0:
        dt -= 2 * math.pi
    n = max(1, math.ceil(abs(dt) / 1.6))
    e = dt / n
    h = 4 / 3 * math.tan(e / 4)
    o = []
    P = lambda a, b: (
        c * rx * a - s * ry * b + c * cu - s * cv + (x1 + x2) / 2,
        s * rx * a + c * ry * b + s * cu + c * cv + (y1 + y2) / 2,
    )
    for i in range(n):
        a, b = t0 + i * e, t0 + (i + 1) * e
        o.append(
            "C%.4f %.4f %.4f %.4f %.4f %.4f"
            % (
                *P(math.cos(a) - h * math.sin(a), math.sin(a) + h * math.cos(a)),
                *P(math.cos(b) + h * math.sin(b), math.sin(b) - h * math.cos(b)),
                *P(math.cos(b), math.sin(b)),
            )
        )
    return o


def grown(t, k=10):
    """Icon markup with all measures times k, so that rounding to 0.1 does not hurt it."""
    m = lambda v: f"{round(float(v) * k, 2):g}"
    t = re.sub(r' d="([^"]+)"', lambda q: ' d="%s"' % moved(curves(q[1]), lambda x, y: (x * k, y * k)), t)
    t = re.sub(r' (cx|cy|rx|ry|r|x|y|width|height|stroke-width)="(-?[\d.]+)"', lambda q: f' {q[1]}="{m(q[2])}"', t)
    return re.sub(r"rotate\((-?[\d.]+) ([\d.]+) ([\d.]+)\)", lambda q: f"rotate({q[1]} {m(q[2])} {m(q[3])})", t)


def box(x, y, w, h, r=0):
    return (
        f"M{x + r:g} {y:g}H{x + w - r:g}Q{x + w:g} {y:g} {x + w:g} {y + r:g}V{y + h - r:g}"
        f"Q{x + w:g} {y + h:g} {x + w - r:g} {y + h:g}H{x + r:g}Q{x:g} {y + h:g} {x:g} {y + h - r:g}V{y + r:g}"
        f"Q{x:g} {y:g} {x + r:g} {y:g}Z"
    )


def poly(*p):
    return "M" + "L".join(f"{xy(q)}" for q in p) + "Z"


MARK = curves(" ".join(kit.kestrel_bars()))
SMALL_MARK = curves(" ".join(kit.kestrel_bars(kit.FIVE)))


def placed(d, x, y, k):
    return moved(d, lambda u, v: (x + u * k, y + v * k))
