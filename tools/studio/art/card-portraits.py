#!/usr/bin/env python3
"""Kestrava artist portraits - stylised flat-vector half-length figures drawn from parameters.

  python3 card-portraits.py                              -> world/art/artists (every card, backdrop and jacket as SVG),
                                                            build/sheets (all artists and jackets as PNG)
  python3 card-portraits.py --one ilsabet [first-light]  -> one portrait as SVG on stdout
A portrait = an artist (CAST) with their own face (faces.py) in the clothes, place and pose of a theme (RULE, LOOK);
dressed() puts them together. stars.py draws the pictures of S and R cards.
Only paths, ellipses, gradients, clip paths, dashes and opacity are used (no filters, no bitmaps), so the same
recipe runs on any 2D canvas. Standard library only.
"""
import math
import os
import random
import re
import subprocess
import sys

from faces import FACES, Head
from pen import (
    INK,
    SKIN,
    TOK,
    Art,
    blob,
    exact,
    flip,
    lock,
    lum,
    mix,
    mp,
    rgb,
    ring,
    rounded,
    side,
    slim,
    smooth,
    spline,
    star,
    turned,
    xy,
)

W, H = 452, 636  # portrait canvas = large card photo (226 x 318) at 2x
# ----------------------------------------------------------------- compact SVG text
PT = re.compile(r"[MmLlHhVvCcSsQqTtZz]|-?\d*\.?\d+")


def tight(d):
    """Path data on a 0.1 grid: relative, S for smooth joints, no needless letters or blanks."""
    t = PT.findall(d)
    i = 0
    cx = cy = sx = sy = 0
    px = py = 0
    pc = None
    o = []
    cmd = ""
    last = ""
    q = lambda v: int(math.floor(v * 10 + 0.5))
    fx = (
        lambda n: (
            ("-" if n < 0 else "")
            + (str(abs(n) // 10) if abs(n) >= 10 or not n else "")
            + (f".{abs(n) % 10}" if n % 10 else "")
        )
        or "0"
    )

    def put(c, ns):
        nonlocal last
        s = "" if c == last and c != "m" else c
        last = "l" if c == "m" else c
        for n in ns:
            u = fx(n)
            p = o[-1] if o else ""
            tail = s or p
            o.append(s + u if s else (u if u[0] == "-" or (u[0] == "." and "." in PT.findall(p)[-1]) else " " + u))
            s = ""
        if not ns:
            o.append(c)

    X = Y = 0  # exact position (for relative input), cx cy = written position in tenths
    lc = None
    while i < len(t):
        if t[i].isalpha():
            cmd = t[i]
            i += 1
        c = cmd.upper()
        r = cmd.islower()
        if c == "Z":
            put("z", [])
            cx, cy = sx, sy
            X, Y = ZX, ZY
            lc = None
            last = "z"
            cmd = ""
            continue
        n = dict(M=2, L=2, H=1, V=1, C=6, S=4, Q=4, T=2)[c]
        a = [float(v) for v in t[i : i + n]]
        i += n
        if c == "H":
            a = [a[0] + (X if r else 0), Y]
        elif c == "V":
            a = [X, a[0] + (Y if r else 0)]
        elif r:
            a = [v + (Y if j % 2 else X) for j, v in enumerate(a)]
        A = [q(v) for v in a]
        D = [v - (cy if j % 2 else cx) for j, v in enumerate(A)]
        if c == "M":
            put("m", D)
            sx, sy = A
            ZX, ZY = a
            lc = None
            cmd = "l" if r else "L"
        elif c in "LHV":
            if D[0] == 0 == D[1]:
                if lc is None:
                    put("h", [0])
            elif D[1] == 0:
                put("h", D[:1])
            elif D[0] == 0:
                put("v", D[1:])
            else:
                put("l", D)
            lc = "L"
        elif c == "C":
            if lc and lc[0] == "C" and abs(D[0] - (cx - lc[1])) <= 1 and abs(D[1] - (cy - lc[2])) <= 1:
                put("s", D[2:])
            else:
                put("c", D)
            lc = ("C", A[2], A[3])
        elif c == "S":
            if lc and lc[0] == "C":
                put("s", D)
            else:
                put("c", [0, 0] + D)
            lc = ("C", A[0], A[1])
        elif c == "Q":
            put("q", D)
            lc = ("Q", A[0], A[1])
        elif c == "T":
            put("t", D)
            lc = ("Q", 0, 0)
        cx, cy = A[-2:]
        X, Y = a[-2:]
    return "".join(o)


def pack(t):
    """Same picture, about a third of the text: shared outlines become <use>, short ids, common attributes on the root."""
    t = re.sub(r' d="([^"]+)"', lambda m: f' d="{tight(m[1])}"', t)
    t = t.replace(' stroke-linecap="round"', "").replace(' stroke-linejoin="round"', "").replace(' fill="none"', "")
    t = re.sub(
        r' (cx|cy|rx|ry|r|x|y|x1|y1|x2|y2|width|height|stroke-width)="(-?\d+\.\d\d+)"',
        lambda m: f' {m[1]}="{round(float(m[2]), 1 if abs(float(m[2])) >= 1 else 2):g}"',
        t,
    )
    t = re.sub(
        r'(?<=["\s])(-?\d+\.\d\d+)(?=["\s,)])', lambda m: f"{round(float(m[1]), 2 if abs(float(m[1])) < 3 else 1):g}", t
    )
    t = re.sub(r'#([0-9A-Fa-f])\1([0-9A-Fa-f])\2([0-9A-Fa-f])\3(?=")', r"#\1\2\3", t)
    t = re.sub(r'#[0-9A-F]{6}(?=")', lambda m: m[0].lower(), t)
    t = re.sub(r'=" +', '="', t)
    t = re.sub(r" +/>", "/>", t)
    t = re.sub(r'="(-?)0\.(\d)', r'="\1.\2', t)
    t = re.sub(r'="(-?\d+)\.0"', r'="\1"', t)
    t = t.replace('<stop offset="0"', "<stop")  # what goes without saying
    t = re.sub(
        r"<linearGradient[^>]*",
        lambda m: re.sub(r' (x1|y1|y2)="0"' + ("" if "userSpace" in m[0] else '| x2="1"'), "", m[0]),
        t,
    )
    t = re.sub(r'(<radialGradient[^>]*?) cx="\.5" cy="\.5" r="\.5"', r"\1", t)
    t = re.sub(r'<ellipse ([^>]*)rx="([\d.]+)" ry="\2"', r'<circle \1r="\2"', t)
    t = re.sub(r'(<(?:circle|ellipse)) cx="-?\.0"|(<(?:circle|ellipse)[^>]*?) cy="-?\.0"', lambda m: m[1] or m[2], t)
    C = {}  # equal clip paths

    def cp(m):
        k = m[2]
        if k in C:
            C[m[1]] = C[k]
            return ""
        C[k] = m[1]
        return m[0]

    t = re.sub(r'<clipPath id="(\w+)">(.*?)</clipPath>', cp, t)
    t = re.sub(r'clip-path="url\(#(\w+)\)"', lambda m: f'clip-path="url(#{C.get(m[1], m[1])})"', t)
    t = re.sub(
        r'<g clip-path="(url\(#\w+\))">(<path [^>]*/>)</g>',
        lambda m: m[2][:-2] + f' clip-path="{m[1]}"/>' if "clip-path" not in m[2] else m[0],
        t,
    )
    N = {}
    for d in re.findall(r'<path d="([^"]+)"', t):
        N[d] = N.get(d, 0) + 1
    U = {d: f"U{i}" for i, (d, n) in enumerate(N.items()) if n > 1 and len(d) > 46}
    t = re.sub(r'<path d="([^"]+)"', lambda m: f'<use href="#{U[m[1]]}"' if m[1] in U else m[0], t)
    defs = "".join(f'<path id="{i}" d="{d}"/>' for d, i in U.items())
    t = t.replace("<defs>", "<defs>" + defs, 1)
    ids = {}
    for i in re.findall(r'#(\w+)\)|href="#(\w+)"', t):
        i = i[0] or i[1]
        ids[i] = ids.get(i, 0) + 1
    al = "abcdefghijklmnopqrstuvwxyzABCDEFGHIJKLMNOPQRSTUVWXYZ"
    S = {}
    for j, i in enumerate(sorted(ids, key=lambda i: -ids[i])):
        S[i] = al[j] if j < 52 else al[(j - 52) // 52 % 52] + al[(j - 52) % 52] if j < 52 + 2704 else f"z{j}"
    t = re.sub(r' id="(\w+)"', lambda m: f' id="{S[m[1]]}"' if m[1] in S else "", t)
    t = re.sub(r"url\(#(\w+)\)", lambda m: f"url(#{S[m[1]]})", t)
    t = re.sub(r'href="#(\w+)"', lambda m: f'href="#{S[m[1]]}"', t)
    return t.replace("<svg ", '<svg fill="none" stroke-linecap="round" stroke-linejoin="round" ', 1)


# ----------------------------------------------------------------- hair
class Hair(Head):
    """A style = back part (behind the body) + front part (over the face). Both are built from locks that
    radiate from the crown or the parting. Four tones, a ring of light, a soft shadow on the face."""

    def tones(s):
        b = s.hair
        t = s.p.get("tips", b)
        y1 = s.p.get("tipy", 250)
        l = lum(b)
        r0 = s.p["rim"][0]

        def G(f):
            return s.lin([(0, f(b)), (0.42, f(b)), (1, f(t))], 0, -130, 0, y1, True)

        sh = s.p.get("sheen") or GROUP[s.p["group"]]["sheen"]
        s.sheen = mix(mix(b, sh, 0.50), "#FFFFFF", 0.22) if l < 0.3 else mix(b, "#FFFFFF", 0.62)
        lift = lambda c: mix(c, s.sheen, 0.20 if l < 0.3 else 0.22)
        s.T = [G(lambda c: c), G(lambda c: mix(c, INK, 0.17)), G(lift), G(lambda c: mix(c, INK, 0.44))]
        s.Q = []
        s.T.append(mix(b, s.sheen, 0.55))
        s.T.append(mix(b, s.sheen, 0.30))
        a = 0.62 if l < 0.3 else 0.55
        s.ring = s.rad(
            [(0, s.sheen, 0), (0.56, s.sheen, 0), (0.69, s.sheen, a), (0.74, s.sheen, a * 0.9), (0.86, s.sheen, 0)],
            -4,
            -33,
            100,
            True,
        )

    def hk(s, pts, w, tone=0, shine=1, root=0.1, tip=0.0, peak=0.5):
        """Queue a lock; shine 1 = catches the ring of light, 2 = also a crisp strand of light."""
        s.Q.append((pts, w, tone, shine, root, tip, peak))

    def mass(s, d, tone=0, rim=0):
        s.Q.append((d, 0, tone, rim, 0, 0, 0))

    def flush(s, cast=False, sway=0):
        f = lambda x, y: (x + math.sin(s.ta) * sway, y)
        D = []
        for pts, w, tone, sh, root, tip, peak in s.Q:
            D.append(
                mp(pts, f)
                if isinstance(pts, str) and w >= 0
                else (pts if w < 0 else mp(lock(pts, w, root, tip, peak), f))
            )
        if cast:  # shadow of the fringe on the face
            s.clip(s.facepath)
            s.g(f'transform="translate(4 9)" opacity=".42" fill="{s.shade2}"')
            for d, q in zip(D, s.Q):
                if q[1] >= 0:
                    s.raw(f'<path d="{d}"/>')
            s.end()
            s.end()
        edge = mix(s.hair, INK, 0.60)
        s.g(f'stroke="{edge}" stroke-width="1.1" stroke-opacity=".36"')
        for d, (pts, w, tone, sh, root, tip, peak) in zip(D, s.Q):
            if w < 0:
                s.raw(f'<path d="{d}" fill="none" stroke="{s.T[tone]}" stroke-width="{-w:.1f}" stroke-opacity="1"/>')
                continue
            if not w:
                s.raw(f'<path d="{d}" fill="{s.T[tone]}" stroke="none"/>')
                if sh:
                    s.g('stroke-opacity="1"')
                    s.rim(d, sh, 0.85, 0.20)
                    s.end()
                continue
            s.raw(f'<path d="{d}" fill="{s.T[tone]}"/>')
            if sh:
                s.raw(f'<path d="{d}" fill="{s.ring}" stroke="none"/>')
            if sh > 1:  # a few crisp strands of light
                sp = spline(pts, 12)
                s.raw(
                    f'<path d="{mp(lock(sp[len(sp) // 5 : len(sp) * 3 // 5 : 4], 1.5, 0, 0, 0.4), f)}" '
                    f'fill="{s.sheen}" stroke="none" opacity=".75"/>'
                )
        s.end()
        s.Q = []

    CROWN = ring(
        [
            (0, -135),
            (38, -127),
            (68, -103),
            (85, -62),
            (87, -16),
            (80, 26),
            (40, 40),
            (-40, 40),
            (-80, 26),
            (-87, -16),
            (-85, -62),
            (-68, -103),
            (-38, -127),
        ]
    )

    # ---- back parts
    def back(s):
        k = s.p.get("back", "short")
        n = s.p.get("len", 1)
        hk = s.hk
        wv = s.p.get("wave", 0)
        e = s.p.get("side", 1)
        B = (-1, 1)
        if k == "long":
            Y = 50 + 215 * n
            half = [
                (0, -135),
                (38, -127),
                (70, -102),
                (87, -58),
                (92, 0),
                (96 + wv * 0.5, 60),
                (93 - wv * 0.5, 120),
                (101 + wv * 0.5, 170),
                (96, Y - 30),
            ]
            s.mass(
                "M0 -131" + smooth(half) + f"L-{exact(half[-1])}" + smooth([(-x, y) for x, y in half][::-1]) + "Z", 3, 0
            )
            for g in B:
                hk([(g * 50, -30), (g * 66, 60), (g * 58, 140), (g * 70, Y - 10)], 26, 1, 0, 0.6, 0, 0.6)
                hk(
                    [
                        (g * 70, -70),
                        (g * (86 + wv * 0.2), 10),
                        (g * (88 - wv * 0.5), 90),
                        (g * (98 + wv * 0.4), 160),
                        (g * 88, Y + 8),
                    ],
                    19,
                    0,
                    0,
                    0.3,
                    0,
                    0.62,
                )
                hk(
                    [
                        (g * 80, -30),
                        (g * (95 + wv * 0.3), 50),
                        (g * (95 - wv * 0.5), 116),
                        (g * (112 + wv * 0.5), Y - 46),
                    ],
                    9,
                    2,
                    0,
                    0.2,
                )
        if k == "bob":
            Y = 66 * n
            s.mass(
                ring(
                    [
                        (0, -131),
                        (44, -125),
                        (77, -100),
                        (91, -56),
                        (96, 0),
                        (94, 44),
                        (80, Y),
                        (-80, Y),
                        (-94, 44),
                        (-96, 0),
                        (-91, -56),
                        (-77, -100),
                        (-44, -125),
                    ]
                ),
                3,
            )
            for g in B:
                hk([(g * 64, -90), (g * 88, -30), (g * 90, 26), (g * 60, Y + 18)], 19, 1, 0, 0.2, 0, 0.62)
                hk([(g * 66, -94), (g * 94, -30), (g * 100, 24), (g * 82, Y + 10)], 12, 0, 0, 0.2, 0, 0.6)
        if k in ("short", "pony", "twin", "buns", "puffs", "topknot", "braid"):
            s.mass(s.CROWN, 3, 6 if k == "short" else 0)
        if k == "mullet":
            s.mass(
                ring(
                    [
                        (0, -131),
                        (42, -125),
                        (74, -100),
                        (88, -56),
                        (90, 0),
                        (90, 60),
                        (70, 92),
                        (-70, 92),
                        (-90, 60),
                        (-90, 0),
                        (-88, -56),
                        (-74, -100),
                        (-42, -125),
                    ]
                ),
                3,
            )
            for g in B:
                for i, (x, y) in enumerate(((112, 86), (102, 112), (84, 130), (58, 132))):
                    hk([(g * 66, -40), (g * 82, 24), (g * (x - 18), 68), (g * x, y)], 14, (0, 1, 0, 1)[i], 0, 0.5)
        if k == "pony":
            for i, (a, b, c) in enumerate(((150, 20, 232), (134, 40, 250), (116, 50, 226), (102, 20, 196))):
                hk(
                    [
                        (10 * e, -118),
                        (58 * e, -160 + i * 7),
                        (a * e * 0.86, -112 + i * 12),
                        (a * e, b - 56),
                        ((a + 10 * math.sin(i)) * e, b + 50),
                        ((a - 30) * e, c - 40),
                    ],
                    28 - i * 3,
                    (1, 0, 2, 1)[i],
                    0,
                    0.25,
                    0.0,
                    0.5,
                )
        if k == "twin":
            for g in B:
                for i, (a, b, c) in enumerate(((140, 10, 216), (128, 30, 236), (112, 40, 204))):
                    hk(
                        [
                            (g * 68, -84),
                            (g * 102, -108 + i * 9),
                            (a * g * 0.98, -52 + i * 8),
                            ((a + wv) * g, b),
                            ((a + 8 - wv) * g, b + 80),
                            ((a - 20) * g, c),
                        ],
                        24 - i * 3,
                        (1, 0, 2)[i],
                        0,
                        0.3,
                        0,
                        0.5,
                    )
        if k == "buns":
            for g in B:
                s.mass(blob(66 * g, -124, 36, 33), 1, 6)
                for i, q in enumerate((0, 2, 0)):
                    hk(
                        [
                            (g * (38 + i * 5), -108 - i * 4),
                            (g * (48 + i * 4), -148 + i * 9),
                            (g * (84 - i * 4), -148 + i * 9),
                            (g * (94 - i * 8), -118 - i * 2),
                        ],
                        9,
                        q,
                        0,
                        0.2,
                    )
        if k == "topknot":
            s.mass(blob(6 * e, -148, 32, 28), 1, 5)
            for i in range(3):
                hk(
                    [
                        ((-22 + i * 5) * e, -134 - i * 3),
                        ((-12 + i * 6) * e, -170 + i * 10),
                        ((26 - i * 3) * e, -168 + i * 10),
                        ((36 - i * 7) * e, -138 - i * 2),
                    ],
                    9,
                    (0, 2, 0)[i],
                    0,
                    0.2,
                )
        if k == "afro":
            s.mass(puff(0, -58, 120 * n, 110 * n, 21), 1, 9)
            s.coils(0, -60, 116 * n, 104 * n, 64)
        if k == "puffs":
            for g in B:
                s.mass(puff(88 * g, -112, 52, 48, 13), 1, 7)
                s.coils(88 * g, -113, 48, 44, 20)
        if k == "locs":
            Y = 40 + 150 * n
            s.mass(
                ring(
                    [
                        (0, -131),
                        (44, -125),
                        (76, -100),
                        (89, -56),
                        (92, 0),
                        (90, 80),
                        (-90, 80),
                        (-92, 0),
                        (-89, -56),
                        (-76, -100),
                        (-44, -125),
                    ]
                ),
                3,
            )
            for i, x in enumerate((-112, 112, -94, 94, -76, 76, -58, 58)):
                hk(
                    [
                        (x * 0.6, -96),
                        (x * 0.86, -20),
                        (x * 0.98, 50),
                        (x * 1.02 + 5 * math.sin(i * 2), Y - abs(x) * 0.25),
                    ],
                    9.5,
                    (i // 2) % 2,
                    0,
                    0.8,
                    -0.8,
                    0.5,
                )
        if k == "braid":
            g = -e
            s.plait([(g * 70, 30), (g * 86, 76), (g * 84, 130), (g * 74, 190), (g * 70, 240 * n)], 19)
        # --- second set
        if k == "braids":  # two plaits over the shoulders
            s.mass(s.CROWN, 3)
            for g in B:
                s.plait([(g * 72, 30), (g * 92, 70), (g * 98, 120), (g * 92, 180), (g * 88, 214 * n)], 17)
                s.bands.append((g * 88, 206 * n))
        if k == "lowtail":  # tied at the nape, brought forward over one shoulder
            s.mass(s.CROWN, 3)
            for i, (a, y) in enumerate(((96, 232), (106, 214), (86, 204), (98, 190))):
                hk(
                    [(e * (56 + i * 3), 20), (e * (88 + i * 2), 70), (e * (a + wv * 0.4), 130), (e * (a - 8), y * n)],
                    17 - i * 3,
                    (1, 0, 2, 0)[i],
                    0,
                    0.5,
                    0,
                    0.5,
                )
        if k == "cloud":  # big soft curls to the shoulders
            s.mass(puff(0, -10, 134 * n, 142 * n, 25), 1, 9)
            s.coils(0, -10, 130 * n, 138 * n, 90)
        if k == "shag":  # neck length, flicked out
            s.mass(
                ring(
                    [
                        (0, -131),
                        (42, -125),
                        (74, -100),
                        (88, -56),
                        (90, 0),
                        (88, 56),
                        (66, 90),
                        (-66, 90),
                        (-88, 56),
                        (-90, 0),
                        (-88, -56),
                        (-74, -100),
                        (-42, -125),
                    ]
                ),
                3,
            )
            for g in B:
                for i, (x, y) in enumerate(((104, 58), (100, 86), (86, 108), (66, 118))):
                    hk([(g * 60, -60), (g * 84, 0), (g * (x - 16), 48), (g * x, y)], 13, (0, 1, 0, 1)[i], 0, 0.4)
        if k == "waves":  # shoulder length, rolled inward
            Y = 96 * n
            s.mass(
                ring(
                    [
                        (0, -133),
                        (46, -126),
                        (80, -100),
                        (96, -50),
                        (100, 10),
                        (108, 56),
                        (92, Y + 16),
                        (-92, Y + 16),
                        (-108, 56),
                        (-100, 10),
                        (-96, -50),
                        (-80, -100),
                        (-46, -126),
                    ]
                ),
                3,
            )
            for g in B:
                for i, (x, q) in enumerate(((70, 0), (84, 16), (98, 4))):
                    hk(
                        [
                            (g * 60, -90),
                            (g * (x + 4), -30),
                            (g * (x + 14), 20),
                            (g * (x - 4 + i * 6), 62),
                            (g * (x + 8), Y + q),
                            (g * (x - 18), Y + 26),
                        ],
                        15 - i * 2,
                        (1, 0, 2)[i],
                        0,
                        0.3,
                        0,
                        0.62,
                    )
        if k == "lownape":  # soft bun low on one side
            s.mass(s.CROWN, 3)
            x = -e * 66
            s.mass(blob(x, 62, 36, 33), 1, 5)
            for i, q in enumerate((0, 2, 0, 1)):
                hk(
                    [
                        (x - 30 + i * 6, 66 + i * 4),
                        (x - 24 + i * 9, 34 + i * 8),
                        (x + 14 - i * 2, 36 + i * 9),
                        (x + 30 - i * 6, 64 + i * 4),
                    ],
                    8,
                    q,
                    0,
                    0.2,
                )
        s.flush(sway=-14)

    def curls(s, C):
        """Round curls: x, y, radius; back to front."""
        for i, (x, y, q) in enumerate(C):
            s.mass(blob(x, y, q, q * 0.94), (1, 1, 0, 0, 1, 1, 0, 0, 0, 1, 1, 0, 1, 0, 0, 1)[i % 16])
            s.Q.append(
                (
                    f"M{x - q * 0.6:.1f} {y + q * 0.1:.1f}"
                    f"C{x - q * 0.5:.1f} {y - q * 0.7:.1f} {x + q * 0.4:.1f} {y - q * 0.8:.1f} {x + q * 0.6:.1f} {y - q * 0.05:.1f}",
                    -q * 0.2,
                    2,
                    0,
                    0,
                    0,
                    0,
                )
            )
            s.Q.append(
                (
                    f"M{x - q * 0.35:.1f} {y + q * 0.5:.1f}"
                    f"Q{x + q * 0.4:.1f} {y + q * 0.75:.1f} {x + q * 0.68:.1f} {y + q * 0.25:.1f}",
                    -q * 0.14,
                    3,
                    0,
                    0,
                    0,
                    0,
                )
            )

    def coils(s, x, y, rx, ry, n):
        o = ["", ""]
        for i in range(n):
            a = i * 2.39996
            d = math.sqrt((i + 0.5) / n) * 0.94
            u, v = x + math.cos(a) * rx * d, y + math.sin(a) * ry * d
            q = 7 + 2 * math.sin(i * 3)
            o[i % 3 == 0] += f"M{u - q:.0f} {v + q * 0.4:.0f}q{q:.0f} -{q * 1.7:.0f} {q * 2:.0f} 0"
        s.Q.append((o[0], -3.2, 3, 0, 0, 0, 0))
        s.Q.append((o[1], -3.6, 5, 0, 0, 0, 0))

    def plait(s, spine, w):
        sp = spline(spine, 4)
        for i, ((x, y), (x1, y1)) in enumerate(zip(sp, sp[1:])):
            f = w * (1 - 0.45 * i / len(sp))
            g = 1 if i % 2 else -1
            s.hk(
                [(x - g * f * 0.9, y - f * 0.5), (x + g * f * 0.45, y + f * 0.35), (x1 + g * f * 0.25, y1 + f * 1.2)],
                f * 0.66,
                (0, 2)[i % 2],
                0,
                0.4,
                0,
                0.42,
            )

    # ---- front parts
    def front(s):
        k = s.p.get("front", "curtain")
        hk = s.hk
        px = s.p.get("part", 0)
        n = s.p.get("len", 1)
        wv = s.p.get("wave", 0)
        e = s.p.get("side", 1)
        B = (-1, 1)
        mass = s.mass
        out = [
            (-76, 6),
            (-86, -24),
            (-85, -64),
            (-68, -104),
            (-38, -128),
            (0, -136),
            (38, -128),
            (68, -104),
            (85, -64),
            (86, -24),
            (76, 6),
        ]
        top = (
            "M-76 6"
            + smooth(out)
            + "C 75 -14 73 -32 65 -48 C 54 -70 28 -80 0 -80 C -28 -80 -54 -70 -65 -48 C -73 -32 -75 -14 -76 6 Z"
        )
        if k == "curtain":
            mass(top, 1, 5)
            for g in B:
                hk([(px, -130), (g * 42, -122), (g * 74, -88), (g * 80, -24), (g * 77, 44)], 13, 1)
                hk([(px, -130), (g * 38, -118), (g * 70, -82), (g * 77, -24), (g * 84, 30)], 13, 0, 1)
                hk([(px, -128), (g * 30, -110), (g * 58, -76), (g * 71, -32), (g * 92, 6)], 13, 0, 1)
                hk([(px, -124), (g * 22, -104), (g * 48, -74), (g * 64, -40), (g * 84, -14)], 10, 2, 0)
                hk([(px, -120), (g * 14, -100), (g * 38, -74), (g * 55, -48), (g * 70, -30)], 5, 1)
        if k == "blunt":
            mass(top, 1, 5)
            for g in B:
                hk([(g * 14, -130), (g * 72, -96), (g * 82, -24), (g * 78, 56)], 14, 0, 0, 0.1, 0.2, 0.55)
            for i, x in enumerate((-62, 62, -48, 48, -33, 33, -17, 17, 0)):
                hk(
                    [
                        (px + x * 0.1, -131),
                        (x * 0.74 + px * 0.4, -108),
                        (x * 1.04, -68),
                        (x * 1.04, -27 + (i * 5 % 3) * 1.6),
                    ],
                    13.5,
                    (1, 1, 0, 0, 0, 0, 0, 0, 2)[i],
                    1,
                    0.1,
                    0.55,
                    0.62,
                )
            for g in B:
                hk([(g * 40, -116), (g * 74, -74), (g * 77, -14), (g * 70, 40)], 7, 2, 0, 0.1, 0.1)
        if k == "hime":
            mass(top, 1, 5)
            for g in B:
                hk([(g * 14, -130), (g * 74, -92), (g * 81, -14), (g * 78, 62)], 17, 1, 0, 0.1, 0.9, 0.5)
                hk([(g * 40, -118), (g * 76, -76), (g * 78, -10), (g * 74, 58)], 10, 0, 0, 0.1, 0.9, 0.5)
            for i, x in enumerate((-58, 58, -44, 44, -30, 30, -15, 15, 0)):
                hk(
                    [(x * 0.1, -131), (x * 0.78, -108), (x * 1.08, -68), (x * 1.06, -29)],
                    13,
                    (1, 1, 0, 0, 0, 0, 0, 0, 2)[i],
                    1,
                    0.1,
                    0.72,
                    0.62,
                )
        if k == "swept":
            r = -e * 32
            mass(top, 1, 5)
            hk([(r, -127), (-e * 64, -104), (-e * 80, -58), (-e * 80, -4), (-e * 74, 48)], 13, 0, 1)
            hk([(r, -124), (-e * 56, -96), (-e * 72, -56), (-e * 74, -14), (-e * 88, 20)], 9, 2)
            hk([(r, -130), (e * 30, -129), (e * 76, -92), (e * 82, -20), (e * 78, 50)], 16, 1)
            hk([(r, -129), (e * 22, -124), (e * 68, -94), (e * 80, -36), (e * 92, 18)], 17, 0, 1)
            hk([(r, -127), (e * 8, -114), (e * 50, -88), (e * 70, -50), (e * 90, -12)], 16, 0, 1)
            hk([(r, -124), (-e * 6, -104), (e * 28, -80), (e * 54, -56), (e * 80, -34)], 12, 2)
            hk([(r, -120), (-e * 16, -98), (e * 8, -76), (e * 32, -60), (e * 56, -50)], 6, 1)
        if k == "wispy":
            mass(top, 1, 5)
            for g in B:
                hk([(g * 8, -131), (g * 72, -96), (g * 82, -20), (g * 78, 56)], 14, 0, 0)
                hk([(g * 24, -126), (g * 70, -86), (g * 76, -26), (g * 88, 28)], 9, 2)
            for i, (x, y, w) in enumerate(
                (
                    (-58, -14, 10),
                    (58, -14, 10),
                    (-42, -24, 11),
                    (40, -24, 11),
                    (-24, -18, 9),
                    (20, -26, 11),
                    (-3, -16, 8),
                )
            ):
                hk(
                    [(px, -131), (x * 0.72, -108), (x * 1.05, -66), (x * 1.02 + (4 if i % 2 else -4), y)],
                    w,
                    (1, 1, 0, 0, 0, 0, 2)[i],
                    1,
                )
        if k in ("slick", "none"):
            mass(top, 0, 5)
            hl = lambda x: -81 + 32 * (abs(x) / 65) ** 2.6
            for i, x in enumerate((-62, 62, -50, 50, -37, 37, -24, 24, -11, 11)):
                hk(
                    [(x, hl(x)), (x * 1.04, hl(x) - 20), (x * 0.78, -112 + abs(x) * 0.12), (px * 0.5 + x * 0.25, -132)],
                    (1.9, 1.2)[i % 4 > 1],
                    1 if lum(s.hair) > 0.3 else 3,
                    0,
                    0.1,
                )
            if k == "none":
                for g in B:
                    hk([(g * 56, -72), (g * 80, -42), (g * 79, 6), (g * 90, 54)], 6, 0)
                    hk([(g * 60, -68), (g * 74, -32), (g * 71, 6), (g * 79, 38)], 3.4, 2)
        if k == "comma":
            r = -e * 16
            mass(top, 1, 5)
            for x, y, w, t in ((-78, -10, 12, 1), (-68, -28, 13, 0), (-50, -44, 11, 2)):
                hk([(r, -131), (e * x * 0.74, -118), (e * x * 1.08, -78), (e * x * 1.02, y)], w, t, t == 0)
            hk([(r, -131), (e * 44, -128), (e * 80, -90), (e * 79, -14)], 14, 1)
            hk([(r, -131), (e * 36, -126), (e * 75, -92), (e * 73, -30)], 15, 0, 1)
            hk([(r, -130), (e * 24, -124), (e * 62, -94), (e * 60, -50), (e * 34, -25)], 16, 0, 1)
            hk([(r, -127), (e * 8, -116), (e * 40, -92), (e * 36, -54), (e * 10, -37)], 11, 2)
        if k == "spiky":
            mass(top, 1, 5)
            for x, y, t in ((-56, -140, 1), (-34, -152, 0), (-8, -158, 0), (20, -156, 2), (46, -146, 1)):
                hk([(x * 0.3, -96), (x * 0.9, -122), (x * 1.3 + 6, y)], 14, t, 0, 0.9, 0, 0.35)
            for i, (x, y, w) in enumerate(
                (
                    (-80, -2, 13),
                    (80, -2, 13),
                    (-72, -28, 14),
                    (72, -28, 14),
                    (-52, -24, 13),
                    (56, -30, 14),
                    (-30, -34, 14),
                    (33, -19, 13),
                    (3, -25, 13),
                )
            ):
                hk(
                    [(px, -131), (x * 0.74, -114), (x * 1.1, -72), (x * 0.92 - 8, y)],
                    w,
                    (1, 1, 0, 0, 0, 0, 0, 2, 0)[i],
                    i > 1,
                )
        if k == "quiff":
            mass(top, 3, 5)
            for i, (x, u, w) in enumerate(
                ((-68, -122, 14), (-52, -138, 17), (-32, -149, 19), (-8, -155, 20), (18, -153, 19), (42, -142, 17))
            ):
                hk(
                    [
                        (e * (x * 0.88), -70 - (70 - abs(x)) * 0.16),
                        (e * (x * 1.04 - 10), -106),
                        (e * (x + 8), u),
                        (e * (x + 56), u + 22),
                    ],
                    w,
                    (1, 0, 0, 2, 0, 1)[i],
                    1 if i in (1, 2, 3, 4) else 0,
                    0.35,
                )
        if k == "curly":
            mass(top, 3)
            C = (
                (-76, -52, 23),
                (76, -52, 23),
                (-70, -84, 26),
                (70, -84, 26),
                (-46, -112, 28),
                (46, -112, 28),
                (0, -123, 30),
                (-24, -98, 25),
                (27, -96, 25),
                (-56, -64, 21),
                (58, -66, 21),
                (-36, -66, 20),
                (3, -80, 23),
                (36, -66, 20),
                (-14, -58, 17),
                (15, -54, 16),
            )
            s.curls(C)
        if k == "afro":
            mass(
                "M -80 -2 C -98 -46 -86 -96 -42 -116 C -10 -128 30 -128 58 -110 C 90 -86 96 -42 80 -2 "
                "C 78 -20 74 -34 67 -46 C 58 -54 60 -62 50 -64 C 44 -76 32 -72 26 -78 C 16 -86 6 -78 -2 -82 "
                "C -12 -86 -20 -78 -28 -78 C -40 -78 -42 -68 -52 -64 C -62 -60 -60 -52 -67 -46 "
                "C -74 -34 -78 -20 -80 -2 Z",
                1,
            )
        if k == "buzz":
            mass(
                "M -75 -6 C -83 -54 -73 -104 -37 -121 C -12 -129 12 -129 37 -121 C 73 -104 83 -54 75 -6 "
                "C 73 -28 70 -44 61 -57 C 44 -76 24 -81 0 -81 C -24 -81 -44 -76 -61 -57 "
                "C -70 -44 -73 -28 -75 -6 Z",
                0,
                5,
            )
            for y in (0, 9):
                hk([(-e * 72, -52 - y), (-e * 50, -84 - y), (-e * 20, -104 - y)], 1.7, 2, 0, 0.6)
        if k == "twists":
            mass(top, 3)
            for i, (x, y) in enumerate(
                (
                    (-76, -26),
                    (76, -24),
                    (-66, -38),
                    (66, -34),
                    (-53, -50),
                    (54, -44),
                    (-39, -58),
                    (41, -50),
                    (-25, -44),
                    (27, -62),
                    (-10, -60),
                    (9, -42),
                )
            ):
                hk(
                    [
                        (x * 0.22, -135),
                        (x * 0.80, -121 + abs(x) * 0.12),
                        (x * 1.06, -84 + abs(x) * 0.22),
                        (x * 1.08 + (7 if i % 3 else -3), y),
                    ],
                    8.6,
                    (1, 1, 0, 0, 0, 1, 0, 0, 2, 0, 0, 2)[i],
                    1,
                    0.6,
                    -0.78,
                )
        # --- second set
        if k == "hitop":  # tall, flat on top, close at the sides
            mass(
                "M -75 -6 C -84 -50 -80 -90 -68 -108 C -30 -120 30 -120 68 -108 C 80 -90 84 -50 75 -6 "
                "C 73 -28 70 -44 61 -57 C 44 -76 24 -81 0 -81 C -24 -81 -44 -76 -61 -57 "
                "C -70 -44 -73 -28 -75 -6 Z",
                1,
                4,
            )
            mass(
                "M -66 -62 C -78 -84 -84 -124 -82 -156 C -78 -168 -66 -170 -54 -170 "
                "C -20 -176 24 -176 56 -170 C 70 -169 80 -166 82 -154 C 84 -122 78 -84 66 -62 "
                "C 58 -72 50 -70 44 -76 C 34 -80 24 -78 14 -82 C 4 -80 -8 -83 -18 -80 "
                "C -28 -80 -36 -74 -46 -75 C -54 -70 -60 -70 -66 -62 Z",
                0,
                7,
            )
            s.coils(0, -124, 74, 44, 42)
        if k == "mohawk":  # shaved sides, a crest of curls
            mass(
                "M -75 -6 C -83 -54 -73 -104 -37 -121 C -12 -129 12 -129 37 -121 C 73 -104 83 -54 75 -6 "
                "C 73 -28 70 -44 61 -57 C 44 -76 24 -81 0 -81 C -24 -81 -44 -76 -61 -57 "
                "C -70 -44 -73 -28 -75 -6 Z",
                3,
                4,
            )
            C = (
                (-34, -118, 22),
                (34, -118, 22),
                (-26, -142, 24),
                (28, -142, 24),
                (0, -156, 25),
                (-38, -96, 19),
                (38, -96, 19),
                (0, -128, 26),
                (-20, -104, 20),
                (20, -106, 20),
                (-30, -78, 15),
                (2, -92, 20),
                (28, -80, 15),
                (-12, -76, 14),
                (12, -70, 14),
            )
            s.curls(C)
        if k == "bowl":  # one clean line round the head
            mass(top, 1, 5)
            for g in B:
                hk([(g * 14, -130), (g * 76, -96), (g * 85, -34), (g * 80, 8)], 17, 1, 0, 0.1, 0.8, 0.5)
            for i, x in enumerate((-70, 70, -56, 56, -42, 42, -28, 28, -14, 14, 0)):
                hk(
                    [(px + x * 0.1, -131), (x * 0.8, -110), (x * 1.08, -68), (x * 1.06, -36 + abs(x) ** 2 * 0.0046)],
                    12,
                    (1, 1, 0, 0, 0, 0, 0, 0, 0, 0, 2)[i],
                    1,
                    0.1,
                    0.8,
                    0.62,
                )
        if k == "fall":  # long fringe over one side of the forehead
            r = -e * 34
            mass(top, 1, 5)
            hk([(r, -127), (-e * 62, -108), (-e * 80, -62), (-e * 81, -6), (-e * 74, 30)], 14, 1)
            hk([(r, -126), (-e * 54, -100), (-e * 72, -58), (-e * 78, -18), (-e * 84, 8)], 11, 0, 1)
            hk([(r, -131), (e * 34, -132), (e * 80, -92), (e * 84, -20), (e * 76, 52)], 17, 1)
            hk([(r, -130), (e * 26, -128), (e * 74, -90), (e * 82, -30), (e * 86, 34)], 16, 0, 1)
            hk([(r, -129), (e * 14, -120), (e * 60, -88), (e * 72, -34), (e * 62, 14)], 17, 0, 1)
            hk([(r, -127), (e * 2, -112), (e * 44, -84), (e * 58, -42), (e * 42, -8)], 15, 2, 1)
            hk([(r, -123), (-e * 8, -104), (e * 24, -80), (e * 38, -54), (e * 26, -28)], 9, 0)
        if k == "under":  # what a hat leaves to see
            mass(top, 1, 4)
            for g in B:
                hk([(g * 50, -96), (g * 78, -62), (g * 80, -18), (g * 74, 22)], 9, 0)
                hk([(g * 56, -92), (g * 74, -56), (g * 73, -20), (g * 80, 6)], 6, 2)
        if k == "finger":  # flat S-waves against the head
            mass(top, 1, 5)
            for j in range(4):
                for g in B:
                    hk(
                        [
                            (px, -132 + j * 10),
                            (px + g * 24, -112 + j * 8),
                            (g * (44 + j * 2), -116 + j * 12),
                            (g * (62 + j * 2), -84 + j * 10),
                            (g * (70 + j * 2.4), -66 + j * 20),
                            (g * (80 - j), -34 + j * 16),
                        ],
                        10,
                        (0, 2, 0, 1)[j],
                        1,
                        0.3,
                        0,
                        0.5,
                    )
        if k == "pixie":  # short, feathered, one side shorter
            mass(top, 1, 5)
            for i, (x, y, w) in enumerate(
                (
                    (-e * 80, 4, 11),
                    (-e * 70, -26, 12),
                    (e * 82, 18, 13),
                    (e * 78, -6, 14),
                    (e * 88, 2, 9),
                    (-e * 50, -48, 13),
                    (e * 64, -22, 15),
                    (-e * 26, -58, 13),
                    (e * 46, -30, 14),
                    (-e * 2, -56, 13),
                    (e * 24, -42, 13),
                )
            ):
                hk(
                    [(-e * 30, -130), (x * 0.6, -124), (x * 1.02, -78), (x, y)],
                    w,
                    (1, 1, 1, 0, 2, 0, 0, 0, 0, 2, 0)[i],
                    i > 3,
                )
        if s.p.get("drape"):  # long strands over shoulder and chest
            Y = 55 + 195 * n
            for g in B if s.p["drape"] == 2 else (s.p.get("dside", -1),):
                for x, y1, w, t, ph in ((93, Y - 26, 15, 1, 0.5), (87, Y, 15, 0, 0), (80, Y - 44, 8, 2, 0.9)):
                    hk(
                        [(g * 50, -110), (g * (x - 9), -50)]
                        + [
                            (g * (x + wv * math.sin(q * 6.5 + ph)), -50 + (y1 + 50) * q)
                            for q in (0.25, 0.45, 0.65, 0.85)
                        ]
                        + [(g * (x - 14), y1)],
                        w,
                        t,
                        0,
                        0.1,
                        0,
                        0.6,
                    )
        s.flush(cast=True, sway=8)
        s.headwear()

    def headwear(s):
        B_ = (-1, 1)
        k = s.p.get("hat")
        ac = s.p["cols"][2]
        c = s.p.get("hatc", s.p["cols"][0])
        e = s.p.get("side", 1)
        l, r = s.p["rim"]
        if not k:
            return
        for k in k.split():
            big = k in ("docker", "beanie") and s.p.get("front") in ("fall", "curtain", "wispy", "swept")
            if big:
                s.g(f'transform="translate({s.ta * 8:g} 0) scale(1.07 1.03)"')
            s.wear(k, c, ac, e, l, r, B_)
            if big:
                s.end()

    def wear(s, k, c, ac, e, l, r, B_):
        G = lambda c: s.lin([(0, mix(c, "#FFFFFF", 0.16)), (0.5, c), (1, mix(c, INK, 0.4))], -90, -150, 90, -40, True)
        if k == "beanie":
            d = "M -89 -60 C -98 -116 -54 -156 0 -156 C 54 -156 98 -116 89 -60 C 40 -82 -40 -82 -89 -60 Z"
            s.path(d, G(c))
            s.rim(d, 7)
            d = (
                "M -93 -46 C -97 -62 -95 -78 -89 -84 C -40 -106 40 -106 89 -84 C 95 -78 97 -62 93 -46 "
                "C 40 -70 -40 -70 -93 -46 Z"
            )
            s.path(d, G(mix(c, "#FFFFFF", 0.10)))
            s.rim(d, 6)
            for i in range(-8, 9):
                s.path(
                    f"M{i * 10.4:g} {-95 + abs(i) ** 1.9 * 0.28:g}L{i * 10.8:g} {-67 + abs(i) ** 1.9 * 0.34:g}",
                    stroke=INK,
                    sw=1.5,
                    op=0.28,
                )
            s.raw(
                f'<rect x="{e * 34 - 17:g}" y="-93" width="34" height="20" rx="4" fill="{ac}" '
                f'transform="rotate({e * 7:g} {e * 34:g} -84)"/>'
            )
        if k == "beret":
            d = mp(
                "M -88 -80 C -104 -120 -68 -160 -6 -162 C 60 -164 114 -130 108 -92 C 102 -70 60 -86 0 -90 "
                "C -40 -92 -74 -78 -88 -80 Z",
                lambda x, y: (x * e, y),
            )
            s.path(d, G(c))
            s.rim(d, 7)
            s.path(mp("M -6 -162 C -4 -172 0 -176 6 -176", lambda x, y: (x * e, y)), stroke=c, sw=6)
            s.path(mp("M -80 -82 C -50 -98 50 -98 92 -84", lambda x, y: (x * e, y)), stroke=mix(c, INK, 0.5), sw=6)
            s.path(star(-e * 52, -106, 9, 4, 4), mix(ac, "#FFFFFF", 0.3))
        if k == "bucket":
            d = (
                "M -84 -66 C -90 -112 -66 -152 -40 -156 C -14 -160 14 -160 40 -156 C 66 -152 90 -112 84 -66 "
                "C 40 -84 -40 -84 -84 -66 Z"
            )
            s.path(d, G(c))
            s.rim(d, 7)
            s.path("M -46 -152 C -20 -144 20 -144 46 -152", stroke=INK, sw=1.8, op=0.35)
            d = (
                "M -82 -74 C -40 -94 40 -94 82 -74 C 104 -58 120 -40 122 -26 C 70 -56 -70 -56 -122 -26 "
                "C -120 -40 -104 -58 -82 -74 Z"
            )
            s.path(d, G(mix(c, INK, 0.16)))
            s.rim(d, 6)
            s.path("M -114 -32 C -66 -62 66 -62 114 -32", stroke=ac, sw=2.6)
            s.path("M -84 -72 C -40 -92 40 -92 84 -72", stroke=INK, sw=2, op=0.35)
            s.g('transform="translate(0 -116) scale(1.0)"')
            s.raw(EMBLEM[s.p["group"]].replace("currentColor", mix(ac, "#FFFFFF", 0.25)))
            s.end()
        hi = mix(c, "#FFFFFF", 0.10)
        dk = mix(c, INK, 0.45)
        gl = mix(ac, "#FFFFFF", 0.35)

        def em(y, q=1):
            s.g(f'transform="translate(0 {y:g}) scale({q:g})"')
            s.raw(
                EMBLEM[s.p["group"]].replace(
                    "currentColor",
                    gl if lum(c) < 0.6 else s.p["cols"][0] if lum(s.p["cols"][0]) < 0.6 else s.p["rim"][1],
                )
            )
            s.end()

        if k == "docker":
            d = "M -84 -80 C -92 -130 -52 -152 0 -152 C 52 -152 92 -130 84 -80 C 40 -102 -40 -102 -84 -80 Z"
            s.path(d, G(c))
            s.rim(d, 6)
            d = (
                "M -88 -68 C -92 -84 -90 -98 -84 -104 C -40 -126 40 -126 84 -104 C 90 -98 92 -84 88 -68 "
                "C 40 -92 -40 -92 -88 -68 Z"
            )
            s.path(d, G(hi))
            s.rim(d, 6)
            s.path(
                "".join(
                    f"M{i * 11:g} {-114 + i * i * 0.34:g}L{i * 11.4:g} {-86 + i * i * 0.36:g}" for i in range(-7, 8)
                ),
                stroke=INK,
                sw=1.6,
                op=0.28,
            )
        if k == "cap":
            d = "M -88 -62 C -96 -124 -52 -156 0 -156 C 52 -156 96 -124 88 -62 C 40 -86 -40 -86 -88 -62 Z"
            s.path(d, G(c))
            s.rim(d, 7)
            s.path(
                "M 0 -156 L 0 -82 M -46 -144 C -62 -120 -66 -100 -66 -74 M 46 -144 C 62 -120 66 -100 66 -74",
                stroke=INK,
                sw=1.6,
                op=0.3,
            )
            s.ell(0, -156, 7, 4, ac)
            em(-112, 0.95)
            d = (
                "M -84 -72 C -40 -96 40 -96 84 -72 C 96 -58 98 -44 88 -36 C 44 -62 -44 -62 -88 -36 "
                "C -98 -44 -96 -58 -84 -72 Z"
            )
            s.path(d, G(mix(c, ac, 0.35) if s.p.get("hat2") is None else s.p["hat2"]))
            s.rim(d, 6)
            s.path("M -86 -46 C -44 -70 44 -70 86 -46", stroke="#fff", sw=1.4, op=0.35)
        if k == "postcap":
            d = "M -92 -90 C -122 -118 -84 -158 0 -160 C 84 -158 122 -118 92 -90 C 50 -108 -50 -108 -92 -90 Z"
            s.path(d, G(c))
            s.rim(d, 7)
            s.path("M -96 -126 C -60 -146 60 -146 96 -126", stroke="#fff", sw=2, op=0.25)
            d = "M -92 -94 C -50 -112 50 -112 92 -94 L 87 -68 C 45 -88 -45 -88 -87 -68 Z"
            s.path(d, ac)
            s.path("M -87 -70 C -45 -90 45 -90 87 -70", stroke=mix(ac, INK, 0.5), sw=2.4)
            d = (
                "M -80 -74 C -42 -92 42 -92 80 -74 C 84 -58 76 -46 64 -42 C 32 -60 -32 -60 -64 -42 "
                "C -76 -46 -84 -58 -80 -74 Z"
            )
            s.path(d, s.lin([(0, "#4A4474"), (0.4, "#1D1836"), (1, "#120D26")]))
            s.path("M -66 -62 C -34 -76 20 -78 50 -70", stroke="#fff", sw=3, op=0.4)
            s.path("M-17 -130H17V-106L0 -97L-17 -106Z", gl)
            s.path("M-13 -126L0 -114L13 -126", stroke=dk, sw=2.6)
        if k == "shako":
            d = "M -82 -70 L -76 -148 C -40 -166 40 -166 76 -148 L 82 -70 C 40 -94 -40 -94 -82 -70 Z"
            s.path("M 0 -150 C -20 -164 -19 -194 0 -208 C 19 -194 20 -164 0 -150 Z", mix(c, s.p["rim"][0], 0.6))
            s.path("M 0 -152 C -8 -168 -8 -190 0 -204 C 12 -192 12 -168 0 -152 Z", mix(s.p["rim"][0], "#FFFFFF", 0.5))
            s.path(d, G(c))
            s.rim(d, 7)
            s.ell(0, -152, 9, 7, gl)
            s.path("M -76 -146 C -40 -164 40 -164 76 -146 L 77 -136 C 40 -154 -40 -154 -77 -136 Z", gl)
            s.path("M -80 -116 C -50 -92 50 -92 80 -116 M -80 -108 C -50 -80 50 -80 80 -108", stroke=gl, sw=2.6)
            em(-122, 1.05)
            d = (
                "M -82 -78 C -42 -98 42 -98 82 -78 C 86 -62 78 -50 66 -46 C 32 -64 -32 -64 -66 -46 "
                "C -78 -50 -86 -62 -82 -78 Z"
            )
            s.path(d, s.lin([(0, "#5A5488"), (0.4, "#1D1836"), (1, "#120D26")]))
            s.path("M -68 -66 C -34 -80 20 -82 52 -74", stroke="#fff", sw=3, op=0.45)
        if k == "visor":
            d = "M -89 -70 C -58 -122 58 -122 89 -70 L 86 -52 C 52 -98 -52 -98 -86 -52 Z"
            s.path(d, G(c))
            s.rim(d, 5)
            d = (
                "M -84 -62 C -40 -100 40 -100 84 -62 C 100 -46 104 -34 96 -24 C 50 -58 -50 -58 -96 -24 "
                "C -104 -34 -100 -46 -84 -62 Z"
            )
            s.path(d, s.lin([(0, mix(ac, "#FFFFFF", 0.3), 0.9), (1, ac, 0.55)]))
            s.path("M -94 -26 C -50 -60 50 -60 94 -26", stroke=mix(ac, "#FFFFFF", 0.6), sw=2.6)
        if k in ("straw", "fedora"):
            W = 150 if k == "straw" else 122
            d = (
                "M -74 -76 C -80 -130 -62 -154 -34 -152 C -14 -160 14 -160 34 -152 C 62 -154 80 -130 74 -76 "
                "C 40 -92 -40 -92 -74 -76 Z"
            )
            s.path(d, G(c))
            s.rim(d, 7)
            if k == "straw":
                s.path(
                    "M -72 -110 C -40 -124 40 -124 72 -110 M -70 -126 C -40 -140 40 -140 70 -126 M -56 -142 "
                    "C -30 -150 30 -150 56 -142",
                    stroke=INK,
                    sw=1.4,
                    op=0.22,
                )
            else:
                s.path("M -30 -152 C -16 -138 16 -138 30 -152", stroke=INK, sw=2.4, op=0.5)
            s.path("M -77 -98 C -40 -114 40 -114 77 -98 L 76 -76 C 40 -94 -40 -94 -76 -76 Z", ac)
            d = (
                f"M -{W:g} -62 C -{W - 22:g} -84 -80 -92 -72 -84 C -40 -98 40 -98 72 -84 "
                f"C 80 -92 {W - 22:g} -84 {W:g} -62 C {W - 22:g} -44 60 -62 0 -62 "
                f"C -60 -62 -{W - 22:g} -44 -{W:g} -62 Z"
            )
            s.path(d, G(hi))
            s.rim(d, 6)
            s.path(f"M -{W - 14:g} -58 C -60 -72 60 -72 {W - 14:g} -58", stroke=INK, sw=1.5, op=0.25)
        if k == "headwrap":
            for x, y, a, b, q in ((-22, -152, 30, 20, -28), (24, -156, 32, 21, 22), (2, -146, 20, 17, 0)):
                s.raw(f'<g transform="rotate({q:g} {x:g} {y:g})">')
                s.path(blob(x, y, a, b), G(c if q else hi))
                s.path(
                    f"M{x - a * 0.7:g} {y + b * 0.2:g}"
                    f"C{x - a * 0.3:g} {y - b * 0.5:g} {x + a * 0.3:g} {y - b * 0.5:g} {x + a * 0.7:g} {y + b * 0.2:g}",
                    stroke=ac,
                    sw=2.4,
                    op=0.8,
                )
                s.end()
            d = (
                "M -88 -34 C -102 -96 -66 -144 0 -146 C 66 -144 102 -96 88 -34 C 74 -74 40 -92 0 -92 "
                "C -40 -92 -74 -74 -88 -34 Z"
            )
            s.path(d, G(c))
            s.clip(d)
            s.path(
                "M -96 -50 C -70 -110 -20 -128 6 -146 M 96 -50 C 70 -110 20 -128 -6 -146 M -80 -100 "
                "C -50 -128 -20 -138 0 -146 M 80 -100 C 50 -128 20 -138 0 -146",
                stroke=dk,
                sw=2.2,
                op=0.6,
            )
            s.path("M -96 -70 C -74 -116 -30 -128 -4 -146 M 96 -70 C 74 -116 30 -128 4 -146", stroke=ac, sw=5, op=0.9)
            s.path(
                "M -90 -84 C -70 -120 -30 -134 0 -144 M 90 -84 C 70 -120 30 -134 0 -144",
                stroke=gl,
                sw=3,
                extra='stroke-dasharray="0 8"',
            )
            s.end()
            s.rim(d, 7)
        if k == "muffs":
            d = (
                "M -95 -14 C -104 -106 -54 -148 0 -148 C 54 -148 104 -106 95 -14 L 87 -16 "
                "C 92 -94 48 -135 0 -135 C -48 -135 -92 -94 -87 -16 Z"
            )
            s.path(d, G(hi))
            s.rim(d, 4)
            for g in B_:
                x = g * 90 - s.ta * 12
                s.ell(x, -4, 24, 32, mix(c, s.p["rim"][g > 0], 0.35))
                s.path(blob(x, -4, 18, 26), "none", 1, mix(c, "#FFFFFF", 0.35), 15, 'stroke-dasharray="0 10"')
                s.ell(x, -4, 15, 22, mix(c, "#FFFFFF", 0.55))
        if k == "kerchief":
            d = (
                "M -89 -52 C -98 -116 -54 -142 0 -142 C 54 -142 98 -116 89 -52 C 60 -92 30 -102 0 -102 "
                "C -30 -102 -60 -92 -89 -52 Z"
            )
            s.path(d, G(c))
            s.clip(d)
            s.path(
                "".join(f"M{x + (y // 14 % 2) * 10} {y}h0" for y in range(-140, -50, 14) for x in range(-100, 104, 20)),
                stroke=gl,
                sw=5.5,
            )
            s.end()
            s.rim(d, 6)
            s.path("M -88 -54 C -60 -94 -30 -104 0 -104 C 30 -104 60 -94 88 -54", stroke=ac, sw=3.4)
        if k in ("blossoms", "lemons"):
            for x, y, q in (
                (-78, -70, 0.8),
                (-62, -96, 1),
                (-34, -116, 0.85),
                (0, -122, 1.05),
                (34, -116, 0.85),
                (62, -96, 1),
                (78, -70, 0.8),
            ):
                s.leafy(x, y, q, k)
        if k == "crownbraid":
            s.plait([(-82, -34), (-80, -76), (-48, -112), (0, -124), (48, -112), (80, -76), (82, -34)], 15)
            s.flush()
        if k == "pencil":
            s.path(f"M{e * 58:g} -36L{e * 106:g} -4L{e * 102:g} 2L{e * 54:g} -32Z", ac)
            s.path(f"M{e * 106:g} -4L{e * 102:g} 2L{e * 113:g} 5Z", "#FFE3C0")
        if k == "lemon":
            x, y = e * 66, -88
            s.ell(x, y, 19, fill="#FFE34A")
            s.ell(x, y, 15, fill="#FFFBD6")
            s.path(
                "".join(
                    f"M{x + 2 * math.cos(t + 0.5):.1f} {y + 2 * math.sin(t + 0.5):.1f}"
                    f"L{x + 13 * math.cos(t + 0.12):.1f} {y + 13 * math.sin(t + 0.12):.1f}"
                    f"L{x + 13 * math.cos(t + 0.92):.1f} {y + 13 * math.sin(t + 0.92):.1f}Z"
                    for t in [i * math.pi / 3 for i in range(6)]
                ),
                "#FFD12E",
            )
        if k == "feather":
            x = e * 56
            s.path(lock([(x, -92), (x + e * 26, -130), (x + e * 20, -172), (x - e * 12, -184)], 13, 0.2, 0, 0.6), G(hi))
            s.path(f"M{x:g} -92C{x + e * 26:g} -130 {x + e * 24:g} -160 {x - e * 6:g} -180", stroke=dk, sw=1.6, op=0.5)
            s.ell(x, -92, 12, 11, gl)
            s.ell(x, -92, 6, 5.5, c)
        if k == "goggles":
            s.path("M -89 -70 C -58 -112 58 -112 89 -70 L 87 -58 C 54 -98 -54 -98 -87 -58 Z", G(dk))
            for g in B_:
                s.ell(g * 31, -92, 26, 20, ac)
                s.ell(g * 31, -92, 20, 14.5, s.lin([(0, "#FFFFFF"), (0.4, s.p["rim"][g > 0]), (1, dk)], 0, 0, 1, 1))
                s.path(f"M{g * 31 - 10:g} -98L{g * 31 + 2:g} -102", stroke="#fff", sw=3, op=0.8)
        if k == "band":
            d = "M -90 -66 C -58 -120 58 -120 90 -66 L 88 -50 C 54 -100 -54 -100 -88 -50 Z"
            s.path(d, G(c))
            s.rim(d, 5)
        if k == "phones":
            d = (
                "M -95 -14 C -104 -106 -54 -148 0 -148 C 54 -148 104 -106 95 -14 L 87 -16 "
                "C 92 -94 48 -135 0 -135 C -48 -135 -92 -94 -87 -16 Z"
            )
            s.path(d, G("#EDEFFF"))
            s.rim(d, 4)
            for g in (-1, 1):
                x = g * 88 - s.ta * 12
                s.raw(
                    f'<rect x="{x - 17:.1f}" y="-34" width="34" height="62" rx="17" fill="{"#EDEFFF"}"/>'
                    f'<rect x="{x - 10:.1f}" y="-26" width="20" height="46" rx="10" fill="{ac}"/>'
                    f'<rect x="{x - 6:.1f}" y="-18" width="6" height="30" rx="3" fill="#fff" opacity=".55"/>'
                )
        if k == "bow":
            x, y = e * 60, -112
            s.path(
                f"M{x:g} {y:g}L{x - 34:g} {y - 22:g}L{x - 32:g} {y + 18:g}ZM{x:g} {y:g}L{x + 34:g} {y - 18:g}"
                f"L{x + 30:g} {y + 22:g}Z",
                ac,
            )
            s.ell(x, y, 8, 9, mix(ac, INK, 0.3))
        if k == "clips":
            for i in range(2):
                s.raw(
                    f'<rect x="{-e * 70 - 16:g}" y="{-66 + i * 15:g}" width="32" height="7" rx="3.5" '
                    f'fill="{(mix(ac, "#FFFFFF", 0.3), "#fff")[i]}" '
                    f'transform="rotate({-e * 62:g} {-e * 70:g} {-66 + i * 15:g})"/>'
                )
        if k == "flower":
            x, y = e * 68, -84
            for i in range(5):
                a = i * 1.2566
                s.ell(
                    x + 13 * math.cos(a),
                    y + 13 * math.sin(a),
                    11,
                    9,
                    ac,
                    1,
                    f'transform="rotate({math.degrees(a):g} {x + 13 * math.cos(a):g} {y + 13 * math.sin(a):g})"',
                )
            s.ell(x, y, 6, fill="#FFF3C4")
        if k == "tiara":
            s.path(
                "M -62 -86 C -40 -108 40 -108 62 -86 L 55 -90 L 44 -114 L 29 -99 L 0 -131 L -29 -99 "
                "L -44 -114 L -55 -90 Z",
                mix(ac, "#FFFFFF", 0.35),
            )
            s.ell(0, -110, 4.5, 6, l)

    def leafy(s, x, y, q, k):
        """A blossom or a lemon with its leaf."""
        ac, gl = s.p["cols"][2], "#FFF3C4"
        h = s.p.get("bloom", (ac, s.p["rim"][1]))
        h = h[int(x) % 2]
        s.path(
            f"M{x:g} {y:g}"
            f"C{x + 8 * q:g} {y - 22 * q:g} {x + 24 * q:g} {y - 20 * q:g} {x + 26 * q:g} {y - 10 * q:g}"
            f"C{x + 20 * q:g} {y:g} {x + 8 * q:g} {y + 2 * q:g} {x:g} {y:g}Z",
            "#3FA86A",
        )
        if k == "lemons":
            s.ell(x, y, 13 * q, 11 * q, "#FFD83A")
            s.ell(x - 4 * q, y - 4 * q, 4 * q, 3 * q, "#fff", 0.7)
        else:
            s.path(
                "".join(
                    f"M{x + 8 * q * math.cos(i * 1.2566):.1f} {y + 8 * q * math.sin(i * 1.2566):.1f}h0"
                    for i in range(5)
                ),
                stroke=h,
                sw=13 * q,
            )
            s.ell(x, y, 4.5 * q, fill=gl)


def puff(cx, cy, rx, ry, n):
    """Outline of a round curly mass: n soft scallops."""
    o = ""
    p = [(cx + rx * math.cos(2 * math.pi * i / n), cy + ry * math.sin(2 * math.pi * i / n)) for i in range(n)]
    for i in range(n):
        a, b = p[i], p[(i + 1) % n]
        mx, my = (a[0] + b[0]) / 2 - cx, (a[1] + b[1]) / 2 - cy
        o += (f"M{xy(a)}" if i == 0 else "") + f"Q{cx + mx * 1.18:.1f} {cy + my * 1.18:.1f} {xy(b)}"
    return o + "Z"


# ----------------------------------------------------------------- body and clothes
class Body(Hair):
    """Origin = pit of the neck, drawn from the front, then passed through B(), which turns the torso: the far
    shoulder shortens, the centre line bows to the far side, one shoulder drops."""

    def B(s, x, y):
        t = s.p.get("bturn", 0)
        w = s.sw
        return x * (1 - 0.13 * t * (1 if x > 0 else -1)) + t * 16 * max(0, 1 - (x / w) ** 2) * min(
            1, max(0, (y + 30) / 60)
        ), y + s.p.get("drop", 0) * x / w * max(0, 1 - max(0, y) / 240)

    def M(s, d, e=1):
        return mp(d, lambda x, y: s.B(x * e, y))

    def fab(s, c, k=1):
        return s.lin(
            [(0, mix(c, "#FFFFFF", 0.12 * k)), (0.42, c), (1, mix(c, "#4A3E9A" if lum(c) > 0.62 else INK, 0.50 * k))],
            -s.sw,
            -20,
            s.sw * 0.9,
            190,
            True,
        )

    def pc(s, d, c, e=1, op=1, rim=0):
        D = s.M(d, e)
        s.path(D, s.fab(c), op)
        if rim:
            s.rim(D, 5, 0.8, rim)
        return D

    def neon(s, d, c, w=2.2, e=1):
        D = s.M(d, e)
        s.path(D, stroke=c, sw=w * 4.4, op=0.16)
        s.path(D, stroke=c, sw=w * 2.2, op=0.30)
        s.path(D, stroke=mix(c, "#FFFFFF", 0.45), sw=w)

    def torso(s, neck="crew", inset=0):
        """Closed outline: neckline plus both sides down to the hip."""
        w = s.sw - inset
        wa = 10 if s.masc else 20
        d = 4 if inset else 0
        trap = [(64, -5 + d), (86, 2.5 + d)]
        n = dict(
            crew=[(0, 14), (24, 10), (38, -6), (42, -18)],
            scoop=[(0, 50), (28, 42), (46, 16), (52, -11)],
            v=[(0, 66), (20, 38), (36, 8), (44, -17)],
            high=[(0, -24), (20, -26), (35, -34), (38, -18)],
            tank=[(0, 46), (26, 40), (44, 12), (50, -8)],
        )
        arm = [(w - 26, 9), (w - 31, 50), (w - 34, 92)]
        hip = [(w - 38 - wa * 0.6, 130), (w - 38 - wa, 165), (w - 34 - wa * 0.7, 205)]
        if neck == "off":
            h = [(0, 58), (50, 55), (w - 24, 42), (w - 32, 92)] + hip
        elif neck == "halter":
            h = [(0, 8), (18, 2), (31, -26), (38, -22), (50, 20), (w - 52, 64), (w - 35, 92)] + hip
        elif neck == "tube":
            h = [(0, 66), (24, 58), (52, 58), (w - 36, 74), (w - 34, 96)] + hip
        elif neck == "tank":
            h = n[neck] + [(72, 2), (w - 52, 26), (w - 46, 64), (w - 35, 96)] + hip
        else:
            h = n[neck] + trap + arm + hip
        R = [s.B(*q) for q in h]
        L = [s.B(-x, y) for x, y in h][::-1]
        return f"M{xy(R[0])}" + smooth(R) + f"L{xy(L[0])}" + smooth(L) + "Z"

    def arm(s, e, puff=0, top=8, end=0):
        """Sleeve outline; end = y of a short sleeve's hem."""
        w = s.sw
        g = 0 if puff > 4 else 1
        o = [
            (w - 44, top - 3),
            (w - 25, top + 0.5),
            (w - 6 + puff * 0.5, top + 17),
            (w + 3 + puff * 0.9, 62),
            (w + 7 + puff * 1.2, 120),
            (w + 10 + puff, 168),
            (w + 10 + puff * 0.7, 206),
        ]
        i = [(w - 24 - (1 - g) * 18, 206), (w - 28 - (1 - g) * 16, 150), (w - 34 - (1 - g) * 6, 94), (w - 40, 50)]
        if end:
            cut = lambda L, y1: [q for q in L if q[1] < y1 - 6] + [
                (lambda a, b: (a[0] + (b[0] - a[0]) * (y1 - a[1]) / (b[1] - a[1]), y1))(
                    [q for q in L if q[1] < y1 - 6][-1], [q for q in L if q[1] >= y1 - 6][0]
                )
            ]
            o = cut(o, end)
            i = cut(i[::-1], end - 8)[::-1]
        P = [s.B(e * x, y) for x, y in o]
        I = [s.B(e * x, y) for x, y in i]
        return f"M{xy(P[0])}" + smooth(P) + f"L{xy(I[0])}" + smooth(I) + "Z"

    def skin_body(s):
        n = 30 if not s.masc else 37
        w = s.sw
        for e in (-1, 1):
            if s.bare:
                d = s.arm(e)
                s.path(
                    d,
                    s.lin(
                        [(0, s.skin), (0.55, s.skin), (1, s.shade)],
                        -w if e < 0 else w - 44,
                        0,
                        -w + 50 if e < 0 else w + 10,
                        0,
                        True,
                    ),
                )
                s.clip(d)
                s.path(s.M(f"M {w - 44:g} 60 L {w - 28:g} 110 L {w - 12:g} 210 L {w - 60:g} 210 Z", e), s.shade2, 0.35)
                s.end()
                s.rim(d, 6, 0.85, 0.4, e)
        bare = s.cutw
        half = [(n, -78), (n, -36)] + (
            [(n + 5, -20), (n + 24, -8), (w - 40, 5), (w - 18, 13), (w - 8, 34), (w - 22, 70), (w - 44, 92)]
            if bare
            else [(n + 3, -18), (n + 9, 2), (n + 13, 40), (n + 13, 90)]
        )
        P = [s.B(*q) for q in half]
        L = [s.B(-x, y) for x, y in half][::-1]
        s.path(
            f"M{xy(P[0])}" + smooth(P) + f"L{xy(L[0])}" + smooth(L) + "Z",
            s.lin([(0, s.skin), (0.55, s.skin), (1, s.shade)], -w, 0, w, 0, True),
        )
        s.path(
            s.M(f"M -{n:g} -80 L {n:g} -80 L {n + 1:g} -34 C {n + 2:g} -16 26 4 2 6 C -14 2 -30 -18 -{n:g} -44 Z"),
            s.shade2,
            0.60,
        )  # shadow of the chin
        for e in (-1, 1):
            s.path(s.M("M 9 14 C 28 8 56 5 80 8", e), stroke=s.shade2, sw=2.2, op=0.45)
        s.path(s.M("M 6 6 C 3 13 -3 13 -6 6"), stroke=s.shade2, sw=2, op=0.45)
        if s.cutw:
            s.path(s.M("M 0 62 C -3 50 -3 44 0 36"), stroke=s.shade2, sw=2, op=0.3)

    def cloth(s, d, c):
        s.cl.append(d)
        s.path(d, s.fab(c))

    def sleeves(s, c, puff=0, top=8):
        w = s.sw
        K = "#4A3E9A" if lum(c) > 0.62 else INK
        for e in (-1, 1):
            d = s.arm(e, puff, top)
            s.cloth(d, c)
            s.clip(d)
            for a, q in ((104, 15), (140, 19), (176, 13)):
                s.path(
                    s.M(
                        f"M {w - 52:g} {a - q:g} "
                        f"C {w - 30:g} {a - q * 0.2:g} {w - 16:g} {a + 4:g} {w + 4 + puff * 0.6:g} {a + 7:g} "
                        f"C {w - 14:g} {a + 10:g} {w - 34:g} {a + q * 0.7:g} {w - 52:g} {a + q * 0.4:g} Z",
                        e,
                    ),
                    K,
                    0.13,
                )
            s.path(
                s.M(
                    f"M {w - 54:g} 40 L {w - 50:g} 92 L {w - 60:g} 210 L {w - 14:g} 210 "
                    f"C {w - 18:g} 170 {w - 24:g} 130 {w - 30:g} 60 Z",
                    e,
                ),
                K,
                0.28,
            )
            s.end()
            s.rim(d, 6, 0.9, 0.35, e)

    def fronts(s, c, a=30, b=44):
        """Two open jacket fronts; a, b = half opening at the top and at the hem."""
        w = s.sw
        for e in (-1, 1):
            D = s.M(
                f"M 40 -22 C 62 -8 84 1 {w - 25:g} 8 C {w - 25:g} 34 {w - 31:g} 66 {w - 33:g} 96 "
                f"C {w - 39:g} 130 {w - 44:g} 170 {w - 38:g} 206 L {b:g} 206 "
                f"C {b - 2:g} 140 {a + 8:g} 80 {a:g} 20 Z",
                e,
            )
            s.cloth(D, c)
            s.clip(D)
            s.path(
                s.M(
                    f"M {w - 32:g} 96 C 84 116 68 126 52 128 C 68 136 88 132 {w - 34:g} 114 Z "
                    f"M {w - 38:g} 146 C 84 168 70 176 54 178 C 74 186 90 178 {w - 42:g} 162 Z",
                    e,
                ),
                "#4A3E9A" if lum(c) > 0.62 else INK,
                0.2,
            )
            s.end()

    def outfit(s):
        """cols = main cloth, inner cloth, neon accent."""
        p = s.p
        k = p["outfit"]
        c1, c2, ac = p["cols"]
        w = s.sw
        s.cl = []
        M = s.M
        lt = mix(c1, "#FFFFFF", 0.16)
        dk = mix(c1, INK, 0.45) if lum(c1) < 0.62 else mix(c1, "#4A3E9A", 0.42)
        gl = mix(ac, "#FFFFFF", 0.45)
        B = (-1, 1)
        if k == "bomber":
            s.sleeves(c1, 8)
            s.path(s.torso(p.get("neck", "scoop"), 9), s.fab(c2))
            s.emblem(0, 118, 20, mix(c2, ac, 0.55))
            s.fronts(c1, 32, 52)
            for e in B:
                s.pc("M 27 -36 C 38 -32 48 -24 54 -13 C 52 6 46 24 37 40 C 29 30 28 4 25 -18 Z", dk, e)
                for i in range(6):
                    s.path(
                        M(f"M {30 + i * 1.6:g} {-26 + i * 10:g} L {50 - i * 1.4:g} {-20 + i * 9.6:g}", e),
                        stroke=c1,
                        sw=1.6,
                        op=0.7,
                    )
                s.neon("M 36 38 C 44 84 50 140 52 206", ac, 2, e)
                D = s.arm(e, 8)
                s.clip(D)
                s.path(
                    M(f"M {w - 46:g} 74 L {w + 30:g} 86 M {w - 46:g} 86 L {w + 30:g} 98", e), stroke=ac, sw=5, op=0.95
                )
                s.end()
        if k == "blazer":
            s.sleeves(c1, 3)
            s.path(s.torso("crew" if p.get("shirt") else "v", 9), s.fab(c2))
            if p.get("shirt"):
                for e in B:
                    s.pc("M 3 10 L 32 -36 L 42 -18 L 24 26 Z", mix(c2, "#FFFFFF", 0.4), e)
                s.pc("M -8 10 L 8 10 L 5 26 L 12 110 L 0 128 L -12 110 L -5 26 Z", ac)
            s.fronts(c1, 14, 20)
            for e in B:
                D = s.pc(
                    "M 36 -26 C 43 -20 47 -16 51 -9 C 52 10 58 26 76 38 L 60 48 L 69 57 "
                    "C 56 92 38 124 16 146 C 14 96 22 30 36 -26 Z",
                    lt,
                    e,
                )
                s.path(D, stroke=dk, sw=1.4, op=0.7)
                s.neon("M 69 57 C 56 92 38 124 16 146", ac, 1.8, e)
            s.ell(*s.B(2, 164), 5, fill=ac)
            s.path(star(*s.B(-64, 74), 10, 4, 4), gl)
            s.path(M("M -64 84 L -64 104"), stroke=gl, sw=1.6)
        if k == "hoodie":
            s.sleeves(c1, 10)
            s.cloth(s.torso("crew"), c1)
            for e in B:
                s.pc("M 0 32 C 20 26 36 -2 40 -40 C 60 -32 76 -18 80 2 C 66 26 36 46 0 50 Z", lt, e)
                s.path(M("M 0 32 C 20 26 36 -2 40 -38", e), stroke=dk, sw=2.4, op=0.8)
                s.path(M("M 14 40 C 17 60 18 78 16 96", e), stroke=gl, sw=3.4)
                s.path(M("M 16 94 L 16 106", e), stroke="#fff", sw=5)
            s.emblem(0, 142, 32, gl)
        if k == "moto":
            s.sleeves(c1, 4)
            s.path(s.torso(p.get("neck", "crew"), 9), s.fab(c2))
            s.fronts(c1, 22, 30)
            for e in B:
                D = s.pc("M 35 -30 C 48 -22 54 -14 58 -6 L 88 32 L 64 44 L 47 74 C 33 50 26 10 35 -30 Z", lt, e)
                s.path(D, stroke=dk, sw=1.6, op=0.8)
                for q in ((77, 31), (52, 61), (41, 32), (48, 0)):
                    s.ell(*s.B(e * q[0], q[1]), 2.8, fill="#E8EAF8")
                s.path(M("M 47 74 C 40 116 34 160 31 206", e), stroke="#C9CCE6", sw=3.2)
                D = s.arm(e, 4)
                s.clip(D)
                s.path(M(f"M {w - 44:g} 10 L {w + 8:g} 44 M {w - 56:g} 10 L {w - 4:g} 44", e), stroke=ac, sw=3, op=0.95)
                s.end()
            s.path(M("M 60 142 L 88 132"), stroke="#C9CCE6", sw=3.2)
        if k == "stage":
            s.sleeves(c1, 3)
            s.cloth(s.torso("high"), c1)
            s.pc("M -37 -40 C -14 -28 14 -28 37 -40 L 40 -12 C 14 2 -14 2 -40 -12 Z", lt)
            s.neon("M -37 -39 C -14 -27 14 -27 37 -39", ac, 1.8)
            s.path(M("M -2 -4 L -2 206"), stroke=dk, sw=2)
            for i in range(5):
                y = 24 + i * 38
                s.path(M(f"M -48 {y - 8:g} C -24 {y + 3:g} 24 {y + 3:g} 48 {y - 8:g}"), stroke=ac, sw=4.5)
                for x, yy, q in ((-48, y - 8, 5.6), (48, y - 8, 5.6), (0, y, 4)):
                    s.ell(*s.B(x, yy), q, fill=gl)
            for e in B:
                s.pc(
                    f"M {w - 54:g} -2 C {w - 26:g} -6 {w + 6:g} 6 {w + 13:g} 30 "
                    f"C {w - 14:g} 25 {w - 34:g} 20 {w - 56:g} 16 Z",
                    ac,
                    e,
                )
                for i in range(7):
                    s.path(
                        M(f"M {w - 44 + i * 9:g} {18 + i * 2:g} L {w - 44 + i * 9.4:g} {36 + i * 2.2:g}", e),
                        stroke=gl,
                        sw=3,
                    )
            s.path(M(f"M {w - 38:g} 14 C 50 62 0 92 -50 92"), stroke=gl, sw=3.2)
            s.path(M(f"M {w - 38:g} 18 C 54 80 0 112 -50 96"), stroke=ac, sw=2.4)
        if k == "harness":
            s.sleeves(c2, 0)
            s.path(s.torso("high"), s.fab(c2))
            for i in range(3):
                s.path(
                    M(f"M -37 {-32 + i * 8:g} C -14 {-23 + i * 8:g} 14 {-23 + i * 8:g} 37 {-32 + i * 8:g}"),
                    stroke=INK,
                    sw=1.4,
                    op=0.35,
                )
            for e in B:
                for sw, c, op in ((12, c1, 1), (1.8, gl, 0.9)):
                    s.path(M("M 60 0 C 58 54 50 92 34 116 L 30 206", e), op=op, stroke=c, sw=sw)
                s.ell(*s.B(e * 54, 66), 7.5, fill=gl)
                s.ell(*s.B(e * 54, 66), 4, fill=c1)
            s.path(M("M -42 106 C -14 116 14 116 42 106"), stroke=c1, sw=12)
            x = s.B(0, 0)[0]
            s.raw(
                f'<rect x="{x - 12:.1f}" y="101" width="24" height="22" rx="5" fill="{c1}" stroke="{gl}" '
                'stroke-width="4"/>'
            )
        if k == "off":
            s.sleeves(c1, 12, 58)
            s.cloth(s.torso("off"), c1)
            s.offband(lt, ac)
            for x in range(-6, 7):
                s.path(
                    M(
                        f"M {x * 21:g} {54 - x * x * 0.62:g} "
                        f"C {x * 21 + 2:g} {62 - x * x * 0.5:g} {x * 21 + 2:g} {70 - x * x * 0.4:g} {x * 21.6:g} {80 - x * x * 0.35:g}"
                    ),
                    stroke=INK,
                    sw=1.6,
                    op=0.18,
                )
        if k == "halter":
            s.cloth(s.torso("halter"), c1)
            s.neon("M -31 -26 C -20 0 -10 8 0 8 C 10 8 20 0 31 -26", ac, 2)
            for e in B:
                s.neon(f"M 38 -22 C 44 10 60 50 {w - 38:g} 86", ac, 1.7, e)
            for i in range(4):
                s.path(
                    M(
                        f"M -{w - 50:g} {96 + i * 30:g} "
                        f"C -20 {112 + i * 30:g} 20 {112 + i * 30:g} {w - 50:g} {96 + i * 30:g}"
                    ),
                    stroke=lt,
                    sw=2.4,
                    op=0.55,
                )
            s.path(star(*s.B(0, 44), 9, 3.6, 4), gl)
        if k == "tube":
            s.cloth(s.torso("tube"), c1)
            s.neon(f"M -{w - 37:g} 74 C -70 60 -30 56 0 66 C 30 56 70 60 {w - 37:g} 74", ac, 2)
            s.path(M("M 0 70 L 0 206"), stroke=lt, sw=2, op=0.5)
            for e in B:
                s.path(M("M 54 4 C 52 24 52 40 50 60", e), stroke=ac, sw=4)
                s.path(M("M 30 74 C 34 120 30 160 34 206", e), stroke=lt, sw=2, op=0.5)
        if k == "puffer":
            s.sleeves(c1, 20)
            s.path(s.torso(p.get("neck", "crew"), 9), s.fab(c2))
            s.emblem(0, 110, 18, mix(c2, ac, 0.6))
            s.fronts(c1, 30, 40)
            for e in B:
                s.pc("M 27 -46 C 48 -46 68 -32 72 -8 C 62 16 48 28 35 36 C 26 10 24 -20 27 -46 Z", lt, e)
                s.path(M("M 34 -34 C 48 -32 58 -24 62 -10", e), stroke="#fff", sw=4, op=0.3)
                for y in (46, 88, 130, 172):
                    s.path(
                        M(f"M 37 {y:g} C 60 {y + 9:g} 84 {y + 8:g} {w - 36:g} {y - 4:g}", e), stroke=dk, sw=3, op=0.8
                    )
                    s.path(
                        M(f"M 44 {y + 9:g} C 60 {y + 16:g} 80 {y + 15:g} {w - 42:g} {y + 6:g}", e),
                        stroke="#fff",
                        sw=3.6,
                        op=0.24,
                    )
                s.clip(s.arm(e, 20))
                for y in (46, 88, 130, 172):
                    s.path(
                        M(
                            f"M {w - 36:g} {y + 2:g} C {w - 16:g} {y + 8:g} {w + 10:g} {y + 8:g} {w + 44:g} {y - 2:g}",
                            e,
                        ),
                        stroke=dk,
                        sw=3,
                        op=0.8,
                    )
                    s.path(
                        M(
                            f"M {w - 22:g} {y + 14:g} "
                            f"C {w - 8:g} {y + 17:g} {w + 6:g} {y + 17:g} {w + 18:g} {y + 12:g}",
                            e,
                        ),
                        stroke="#fff",
                        sw=3.6,
                        op=0.24,
                    )
                s.end()
                s.neon("M 34 34 C 38 84 40 140 40 206", ac, 2, e)
        if k == "wrap":
            s.sleeves(c1, 14)
            s.path(s.torso("v", 9), s.fab(c2))
            for e in (1, -1):
                s.cl.append(
                    s.pc(
                        f"M 34 -30 C 60 -10 90 1 {w - 25:g} 8 C {w - 25:g} 34 {w - 31:g} 70 {w - 33:g} 96 "
                        f"C {w - 39:g} 130 {w - 44:g} 170 {w - 38:g} 206 L -40 206 C -40 170 -36 146 -30 124 "
                        "C -2 98 26 40 34 -30 Z",
                        c1,
                        e,
                    )
                )
                s.printed()
                s.cl = []
                s.pc("M 28 -40 C 24 26 2 84 -66 150 L -66 182 C 12 118 42 38 48 -20 Z", ac, e)
                s.path(M("M 37 -28 C 32 32 8 92 -66 165", e), stroke=gl, sw=2, op=0.9)
            s.pc(f"M -{w - 46:g} 158 C -40 172 40 172 {w - 46:g} 158 L {w - 40:g} 206 L -{w - 40:g} 206 Z", c2)
            s.neon(f"M -{w - 46:g} 160 C -40 174 40 174 {w - 46:g} 160", ac, 1.8)
            s.emblem(58, 92, 18, gl)
        if k == "track":
            s.sleeves(c1, 7)
            s.cloth(s.torso("high"), c1)
            s.pc("M -41 -42 C -14 -26 14 -26 41 -42 L 46 -12 C 14 6 -14 6 -46 -12 Z", lt)
            s.path(M("M 0 -30 L 0 206"), stroke="#E8EAF8", sw=3.4)
            s.ell(*s.B(0, 6), 5, 8, gl)
            for e in B:
                D = s.arm(e, 7)
                s.clip(D)
                for i, c in enumerate((c2, ac)):
                    s.path(
                        M(
                            f"M {w - 44 + i * 9:g} 0 C {w - 20 + i * 9:g} 10 {w - 14 + i * 9:g} "
                            f"40 {w - 12 + i * 9:g} 210",
                            e,
                        ),
                        stroke=c,
                        sw=6,
                    )
                s.end()
                s.path(M(f"M 46 -10 C 70 4 88 12 {w - 32:g} 14", e), stroke=ac, sw=4)
            s.emblem(-52, 72, 17, gl)
        if k == "shirt":
            s.sleeves(c1, 6)
            s.cloth(s.torso(p.get("neck", "v")), c1)
            s.printed()
            s.cl = []
            for e in B:
                s.path(M("M 68 2 C 66 70 62 140 58 206", e), stroke=c2, sw=13)
                s.ell(*s.B(e * 65, 92), 6, fill=gl)
                s.pc("M 5 36 C 16 14 28 -12 33 -40 C 48 -30 56 -18 62 -4 L 32 50 Z", lt, e)
            s.path(M("M 0 66 L 0 206"), stroke=dk, sw=2)
            for y in (90, 126, 162, 198):
                s.ell(*s.B(7, y), 3.4, fill=gl)
        if k == "vest":
            s.path(s.torso("crew", 9), s.fab(c2))
            s.emblem(0, 92, 24, ac)
            s.fronts(c1, 36, 46)
            for e in B:
                s.neon("M 37 20 C 44 70 46 140 46 206", ac, 2, e)
                s.pc("M 60 92 L 94 86 L 93 124 L 62 130 Z", lt, e)
                s.path(M("M 60 102 L 94 96", e), stroke=dk, sw=2)
        # --- second set: theme wardrobe
        if k == "coat":  # long coat; collar: fur, lapel or cape
            s.sleeves(c1, 9)
            s.path(s.torso("high", 9), s.fab(c2))
            s.rib(c2)
            s.fronts(c1, 24, 6)
            co = p.get("collar", "lapel")
            s.path(M("M -4 120 L -4 206"), stroke=dk, sw=2, op=0.6)
            for y in (128, 164):
                for e in B:
                    s.ell(*s.B(e * 30, y), 6.5, fill=gl)
                    s.ell(*s.B(e * 30 - 1.5, y - 1.5), 2.4, fill="#fff")
            for e in B:
                if co == "fur":
                    f = p.get("furc", mix(c1, "#B9A8F0", 0.30))
                    d = M("M 44 -36 C 62 -18 62 8 52 34 C 42 62 22 92 2 122", e)
                    s.path(d, stroke=mix(f, "#4A3E9A", 0.28), sw=46, extra='stroke-dasharray="0 19"')
                    s.path(d, stroke=mix(f, "#4A3E9A", 0.12), sw=42, extra='stroke-dasharray="0 15"')
                    s.path(d, stroke=f, sw=34)
                    s.path(d, stroke=f, sw=40, extra='stroke-dasharray="0 23"')
                    s.path(
                        M("M 42 -34 C 57 -16 57 8 48 32 C 39 57 20 84 3 111", e),
                        stroke=mix(f, "#FFFFFF", 0.5),
                        sw=27,
                        extra='stroke-dasharray="0 17"',
                    )
                    s.path(
                        M("M 40 -34 C 53 -16 53 8 44 30 C 36 54 18 80 3 106", e), stroke=mix(f, "#FFFFFF", 0.75), sw=15
                    )
                else:
                    D = s.pc(
                        "M 33 -40 C 50 -32 62 -20 66 -4 L 96 36 L 70 46 L 78 60 C 62 100 40 130 10 150 "
                        "C 14 104 18 20 33 -40 Z",
                        lt,
                        e,
                    )
                    s.path(D, stroke=dk, sw=1.5, op=0.6)
                    s.path(M("M 78 60 C 62 100 40 130 12 148", e), stroke=ac, sw=2.6, op=0.9)
                    if p.get("epau"):
                        D = s.pc(f"M 62 -6 L {w - 22:g} 6 L {w - 18:g} 26 L 66 10 Z", lt, e)
                        s.path(D, stroke=dk, sw=1.3, op=0.6)
                        s.ell(*s.B(e * 72, 3), 3.4, fill=gl)
        if k == "knit":  # thick jumper with a pattern round the yoke
            s.sleeves(c1, 14)
            s.cloth(s.torso("crew"), c1)
            s.crew(lt, 15)
            i = s.uid()
            s.defs.append('<clipPath id="%s">%s</clipPath>' % (i, "".join(f'<path d="{turned(d)}"/>' for d in s.cl)))
            s.raw(f'<g clip-path="url(#{i})">')
            for y, c, q, da in (
                (50, c2, 9, ""),
                (66, ac, 8, "0 16"),
                (80, "#FFFFFF", 5, "0 10"),
                (94, c2, 9, ""),
                (94, ac, 3, "0 12"),
            ):
                s.path(
                    M(f"M -{w + 20:g} {y - 8:g} C -70 {y + 16:g} 70 {y + 16:g} {w + 20:g} {y - 8:g}"),
                    stroke=c,
                    sw=q,
                    op=0.9,
                    extra=f'stroke-dasharray="{da}"' if da else "",
                )
            s.path("".join(f"M{x:g} 106L{x:g} 206" for x in range(-156, 160, 24)), stroke=dk, sw=2, op=0.2)
            s.end()
        if k in ("tee", "apron", "crop"):
            s.short(c1, p.get("cut", 92))
            s.cloth(s.torso("crew"), c1)
            s.crew(lt, 8)
            s.printed()
            s.cl = []
            if k != "apron":
                s.motif(0, 100, 34, gl)
            else:
                for e in B:
                    s.path(M("M 44 -8 C 50 20 52 36 50 56", e), stroke=c2, sw=11)
                    s.ell(*s.B(e * 50, 56), 5, fill=gl)
                D = s.pc(
                    f"M -56 48 C -20 56 20 56 56 48 C 58 80 66 104 {w - 46:g} 124 L {w - 44:g} 206 "
                    f"L -{w - 44:g} 206 L -{w - 46:g} 124 C -66 104 -58 80 -56 48 Z",
                    c2,
                )
                s.path(D, stroke=ac, sw=2.6)
                s.emblem(0, 92, 22, ac)
                s.path(
                    M("M -44 136 L 44 136 L 40 178 C 20 188 -20 188 -40 178 Z"),
                    stroke=ac,
                    sw=2,
                    op=0.8,
                    extra='stroke-dasharray="7 6"',
                )
        if k == "tank":
            s.cloth(s.torso("tank"), c1)
            s.path(M("M -46 -8 C -40 30 -24 44 0 44 C 24 44 40 30 46 -8"), stroke=ac, sw=5)
            s.motif(0, 108, 34, gl)
        if k == "sweat":  # practice sweatshirt: plain, raglan or half zip
            s.sleeves(c2 if p.get("raglan") else c1, 12)
            s.cl = s.cl[: 0 if p.get("raglan") else 2]
            s.cloth(s.torso("crew"), c1)
            if p.get("raglan"):
                s.clip(s.torso("crew"))
                for e in B:
                    s.pc(f"M 38 -40 L {w:g} -40 L {w:g} 98 L {w - 30:g} 98 C 84 70 58 20 38 -24 Z", c2, e)
                s.end()
            s.crew(lt, 13)
            if p.get("zip"):
                s.path(M("M 0 6 L 0 76"), stroke="#E8EAF8", sw=3.6)
                s.ell(*s.B(0, 78), 4.4, 7, gl)
                s.emblem(56, 62, 15, gl)
            else:
                s.motif(0, 96, 36, gl)
        if k == "overall":  # dungarees over a striped or plain shirt
            if p.get("cut"):
                s.short(c2, 96)
            else:
                s.sleeves(c2, 8)
            s.cloth(s.torso("crew"), c2)
            s.crew(mix(c2, "#FFFFFF", 0.3), 8)
            s.printed()
            s.cl = []
            for e in B:
                s.path(M("M 60 -4 C 64 24 60 44 52 62", e), stroke=c1, sw=16)
            D = s.pc(
                f"M -58 58 L 58 58 L 62 104 C 70 118 90 126 {w - 40:g} 128 L {w - 40:g} 206 L -{w - 40:g} 206 "
                f"L -{w - 40:g} 128 C -90 126 -70 118 -62 104 Z",
                c1,
            )
            s.path(D, stroke=gl, sw=1.8, op=0.8, extra='stroke-dasharray="6 5"')
            for e in B:
                s.ell(*s.B(e * 51, 66), 7, fill=ac)
                s.ell(*s.B(e * 51, 66), 3, fill="#fff")
            s.pc("M -28 82 L 28 82 L 26 116 L 0 124 L -26 116 Z", lt)
            s.emblem(0, 101, 12, ac)
        if k == "cape":  # folded paper: facets from the neck outwards
            s.sleeves(c2, 4)
            s.path(s.torso("high", 6), s.fab(c2))
            s.rib(c2)
            for e in B:
                N = [
                    (22, -30),
                    (64, -20),
                    (w - 8, -6),
                    (w + 34, 60),
                    (w + 40, 150),
                    (w + 6, 206),
                    (74, 206),
                    (44, 150),
                    (30, 84),
                    (14, 30),
                ]
                C = [(62, 30), (104, 66), (96, 140)]
                T = [
                    (N[0], N[1], C[0]),
                    (N[1], N[2], C[0]),
                    (N[2], C[1], C[0]),
                    (N[2], N[3], C[1]),
                    (N[3], N[4], C[1]),
                    (N[4], C[2], C[1]),
                    (N[4], N[5], C[2]),
                    (N[5], N[6], C[2]),
                    (N[6], N[7], C[2]),
                    (N[7], C[1], C[2]),
                    (N[7], N[8], C[1]),
                    (N[8], C[0], C[1]),
                    (N[8], N[9], C[0]),
                    (N[9], N[0], C[0]),
                ]
                S = s.M("M" + "L".join(f"{exact(q)}" for q in N) + "Z", e)
                s.path(S, s.fab(c1))
                for i, q in enumerate(T):
                    s.path(
                        s.M(f"M{exact(q[0])}L{exact(q[1])}L{exact(q[2])}Z", e),
                        ("#FFFFFF", INK, ac)[(i + (e > 0)) % 3],
                        (0.34, 0.13, 0.26)[(i + (e > 0)) % 3],
                    )
                s.path(s.M("M" + "L".join(f"{exact(q)}" for q in N[:6]), e), stroke=gl, sw=2, op=0.8)
                s.path(s.M("M 20 -44 L 50 -52 L 66 -20 L 34 8 Z", e), mix(c1, "#FFFFFF", 0.3))
                s.path(s.M("M 20 -44 L 50 -52 L 34 8 Z", e), INK, 0.12)
            s.path(mp("M0 -16L15 0L0 18L-15 0Z", lambda x, y: (s.B(x, y + 14))), ac)
            s.path(mp("M0 -16L15 0L0 2Z", lambda x, y: (s.B(x, y + 14))), "#fff", 0.5)
        if k == "postal":  # short uniform jacket, neckerchief, strap of the bag
            s.sleeves(c1, 6)
            s.path(s.torso("crew", 9), s.fab(c2))
            s.fronts(c1, 22, 4)
            for e in B:
                D = s.pc("M 32 -36 C 46 -28 56 -18 62 -4 L 74 26 L 44 34 L 22 56 C 18 30 20 -6 32 -36 Z", lt, e)
                s.path(D, stroke=ac, sw=2.2, op=0.9)
                D = s.pc("M 50 84 L 98 78 L 96 100 L 52 106 Z", lt, e)
                s.path(D, stroke=dk, sw=1.3, op=0.6)
                s.ell(*s.B(e * 74, 96), 3.6, fill=gl)
                s.path(M(f"M {w - 36:g} 148 L {w + 16:g} 154", e), stroke=ac, sw=5)
            s.pc("M -26 2 L 0 22 L 26 2 L 30 14 L 8 34 L 18 74 L 0 66 L -18 74 L -8 34 L -30 14 Z", ac)
            s.ell(*s.B(0, 26), 8, 9, mix(ac, INK, 0.25))
            for y in (96, 132, 168):
                s.ell(*s.B(6, y), 4.6, fill=gl)
            s.path(M(f"M {w - 56:g} -2 C 40 60 -30 130 -{w - 40:g} 196"), stroke="#5A2A24", sw=17)
            s.path(M(f"M {w - 56:g} -2 C 40 60 -30 130 -{w - 40:g} 196"), stroke="#D88A52", sw=13)
            s.path(
                M(f"M {w - 56:g} -2 C 40 60 -30 130 -{w - 40:g} 196"),
                stroke="#FFE3B8",
                sw=1.4,
                op=0.8,
                extra='stroke-dasharray="6 6"',
            )
        if k == "carto":  # shirt with routes on the sleeves, waistcoat full of pens
            s.sleeves(c2, 8)
            s.path(s.torso("v", 4), s.fab(c2))
            s.cl = [s.arm(-1, 8), s.arm(1, 8)]
            s.printed("route")
            s.cl = []
            s.fronts(c1, 34, 8)
            for e in B:
                s.pc("M 5 36 C 16 14 28 -12 33 -40 C 48 -30 56 -18 62 -4 L 32 50 Z", mix(c2, "#FFFFFF", 0.3), e)
                s.path(M("M 38 24 C 34 70 20 110 8 140 L 6 206", e), stroke=ac, sw=2.4)
                D = s.pc("M 56 94 L 96 88 L 94 128 L 58 134 Z", lt, e)
                s.path(D, stroke=dk, sw=1.4, op=0.6)
            for i, c in enumerate((ac, "#FFFFFF", "#FF7A4A")):
                s.path(M(f"M {64 + i * 10:g} 108 L {62 + i * 11:g} 72"), stroke=c, sw=5.5)
            for y in (146, 176):
                s.ell(*s.B(0, y), 4, fill=gl)
        if k == "robe":  # long open robe with wide bands over a dark under-robe
            s.sleeves(c1, 16)
            s.path(s.torso("v", 9), s.fab(c2))
            s.path(M("M -40 -30 C -24 20 -8 44 0 58 C 8 44 24 20 40 -30"), stroke=gl, sw=4)
            s.fronts(c1, 26, 34)
            s.printed()
            for e in B:
                D = s.pc(
                    "M 30 -42 C 46 -36 54 -24 56 -10 C 58 40 56 120 54 206 L 26 206 C 28 120 30 60 26 20 "
                    "C 24 0 26 -20 30 -42 Z",
                    ac,
                    e,
                )
                s.path(D, stroke=mix(ac, INK, 0.4), sw=1.4, op=0.6)
                s.path(
                    M("M 43 -22 C 46 40 43 120 41 206", e), stroke=c1, sw=7, op=0.85, extra='stroke-dasharray="0 17"'
                )
            s.clip(s.torso("crew"))
            s.path(M(f"M -{w:g} 170 C -40 184 40 184 {w:g} 170"), stroke=mix(c1, INK, 0.5), sw=24)
            s.path(M(f"M -{w:g} 158 C -40 172 40 172 {w:g} 158"), stroke=ac, sw=3)
            s.end()
            s.cl = []
        if k == "mantle":  # short shoulder cape with tassels over a fitted robe
            s.sleeves(c1, 4)
            s.cloth(s.torso("high"), c1)
            s.printed()
            s.cl = []
            D = s.pc(
                f"M -38 -30 C -70 -12 -{w - 20:g} 0 -{w + 6:g} 34 "
                f"C -{w + 12:g} 60 -{w + 10:g} 70 -{w + 4:g} 78 C -60 112 60 112 {w + 4:g} 78 "
                f"C {w + 10:g} 70 {w + 12:g} 60 {w + 6:g} 34 C {w - 20:g} 0 70 -12 38 -30 "
                "C 20 -12 -20 -12 -38 -30 Z",
                c2,
            )
            s.path(M(f"M -{w + 4:g} 78 C -60 112 60 112 {w + 4:g} 78"), stroke=ac, sw=6)
            s.path(M(f"M -{w + 8:g} 60 C -56 92 56 92 {w + 8:g} 60"), stroke=gl, sw=3, extra='stroke-dasharray="0 12"')
            s.path(
                "".join(
                    f"M{xy(s.B(x, 104 - x * x * 0.0012))}L{xy(s.B(x, 122 - x * x * 0.0012))}"
                    for x in range(-132, 136, 12)
                ),
                stroke=gl,
                sw=3.4,
            )
            s.pc("M -38 -40 C -14 -28 14 -28 38 -40 L 42 -14 C 14 0 -14 0 -42 -14 Z", ac)
            s.path(star(*s.B(0, 4), 14, 6, 4), gl)
            s.ell(*s.B(0, 4), 5, fill=c1)
        if k == "silk":  # dark silk, the hem of the drape still glowing; neck: v, off, halter or high
            nk = p.get("neck", "v")
            if nk in ("off",):
                s.sleeves(c1, 10, 58)
            elif nk not in ("halter", "tube"):
                s.sleeves(c1, 12)
            s.cloth(s.torso(nk, 0), c1)
            g = 1 if p.get("side", 1) > 0 else -1
            low = nk in ("off", "tube", "halter")
            s.clip(s.torso(nk, 0))
            hem = (
                f"M {w - 20:g} 76 C 60 110 10 124 -60 152 C -90 160 -{w:g} 160 -{w + 6:g} 146"
                if low
                else f"M {w - 48:g} -8 C 70 30 20 90 -60 112 C -90 120 -{w:g} 120 -{w + 6:g} 104"
            )
            s.path(
                M(
                    hem
                    + (
                        f" L -{w + 6:g} 104 C -60 110 0 90 {w - 20:g} 50 Z"
                        if low
                        else f" L -{w + 6:g} 56 C -60 70 0 40 34 -24 Z"
                    ),
                    g,
                ),
                (
                    s.lin([(0, ac, 0), (0.4, ac, 0.08), (1, ac, 0.6)], 30, 66, -10, 150, True)
                    if low
                    else s.lin([(0, c2), (0.5, mix(c2, ac, 0.12)), (1, mix(c2, ac, 0.5))], 0, 0, 0, 130, True)
                ),
            )
            s.path(M(hem, g), stroke=ac, sw=16, op=0.16)
            s.neon(hem, ac, 2.8, g)
            s.path(M(hem, g), stroke="#FFE9B0", sw=3, extra='stroke-dasharray="0 19"')
            for q in (0, 1):
                s.path(
                    M(
                        f"M {w - 46 - q * 16:g} {118 + q * 26:g} "
                        f"C 40 {140 + q * 24:g} -20 {168 + q * 18:g} -70 {206 + q * 12:g}",
                        g,
                    ),
                    stroke=lt,
                    sw=3,
                    op=0.35,
                )
            s.end()
            if nk == "off":
                s.offband(mix(c1, "#FFFFFF", 0.07), ac)
            if nk == "v":
                s.neon("M -44 -17 C -36 8 -20 38 0 66 C 20 38 36 8 44 -17", ac, 1.8)
            if nk == "halter":
                s.neon("M -31 -26 C -20 0 -10 8 0 8 C 10 8 20 0 31 -26", ac, 2)
            if nk == "tube":
                s.neon(f"M -{w - 37:g} 74 C -70 60 -30 56 0 66 C 30 56 70 60 {w - 37:g} 74", ac, 2)
            if nk == "high":
                s.pc("M -38 -40 C -14 -28 14 -28 38 -40 L 42 -12 C 14 2 -14 2 -42 -12 Z", lt)
                s.neon("M -38 -39 C -14 -27 14 -27 38 -39", ac, 1.8)
                s.ell(*s.B(0, 0), 6, fill=gl)
            s.cl = []
        if k == "gown":  # strapless or one shoulder, soft folds
            s.cloth(s.torso("tube"), c1)
            g = p.get("side", 1)
            if p.get("one"):
                s.pc("M 20 62 C 42 32 60 4 66 -7 L 98 4 C 97 30 95 54 92 76 L 26 74 Z", c1, g)
            s.clip(s.torso("tube"))
            for i in range(5):
                s.path(
                    M(
                        f"M -{w - 30:g} {78 + i * 26:g} "
                        f"C -30 {92 + i * 30:g} 30 {72 + i * 22:g} {w - 30:g} {92 + i * 28:g}"
                    ),
                    stroke=lt if i % 2 else dk,
                    sw=3,
                    op=0.5,
                )
            s.end()
            s.path(M(f"M -{w - 37:g} 74 C -70 60 -30 56 0 66 C 30 56 70 60 {w - 37:g} 74"), stroke=gl, sw=4)
            s.path(
                M(f"M -{w - 37:g} 74 C -70 60 -30 56 0 66 C 30 56 70 60 {w - 37:g} 74"),
                stroke="#fff",
                sw=5,
                extra='stroke-dasharray="0 14"',
            )
        if k == "tux":
            s.sleeves(c1, 2)
            s.path(s.torso("crew", 9), s.fab(c2))
            s.path(
                M("M -18 30 L -20 150 M 18 30 L 20 150 M -9 30 L -10 150 M 9 30 L 10 150"), stroke=INK, sw=1.3, op=0.16
            )
            s.fronts(c1, 18, 8)
            for e in B:
                s.pc("M 2 8 L 30 -40 L 43 -20 L 26 24 Z", mix(c2, "#FFFFFF", 0.4), e)
                D = s.pc(
                    "M 36 -28 C 48 -20 54 -10 56 0 C 62 40 56 96 10 150 C 14 96 24 30 36 -28 Z",
                    mix(c1, "#FFFFFF", 0.28),
                    e,
                )
                s.path(D, stroke=dk, sw=1.4, op=0.6)
            s.pc("M 0 14 L 30 0 L 30 30 L 0 18 L -30 30 L -30 0 Z", ac)
            s.ell(*s.B(0, 16), 6.5, 8, mix(ac, "#FFFFFF", 0.2))
            for y in (56, 88):
                s.ell(*s.B(0, y), 3.2, fill=ac)
            s.path(M("M -72 70 L -50 64 L -48 52 L -60 58 L -66 46 L -72 58 Z"), "#F4F2FF")
        s.printed()

    # ---- patterns printed on the cloth: cheap dotted lines, clipped to what is in s.cl
    def printed(s, k=None):
        k = k or s.p.get("print")
        if not k or not s.cl:
            return
        i = s.uid()
        s.defs.append('<clipPath id="%s">%s</clipPath>' % (i, "".join(f'<path d="{turned(d)}"/>' for d in s.cl)))
        s.raw(f'<g clip-path="url(#{i})">')
        s.pattern(k)
        s.end()

    def pattern(s, k, x0=-190, y0=-30, x1=190, y1=206):
        x0, y0, x1, y1 = int(x0), int(y0), int(x1), int(y1)
        c1, c2, ac = s.p["cols"]
        gl = mix(ac, "#FFFFFF", 0.45)
        pa = s.p.get("pc", (ac, s.p["rim"][1], "#FFFFFF"))
        r = random.Random(s.p.get("who", s.p["id"]) + k)
        D = lambda st, a, b: "".join(f"M{x0 + (j % 2) * a} {y}h{x1 - x0}" for j, y in enumerate(range(y0, y1, b)))
        if k == "sequin":
            for c, sw, da, op, a in (
                (INK, 7.4, "0 8", 0.20, 4),
                ("#FFFFFF", 4.4, "0 8", 0.42, 4),
                (pa[0], 5.4, "0 24", 0.9, 12),
                ("#FFFFFF", 5, "0 56", 0.95, 21),
                (pa[1], 5.4, "0 40", 0.7, 17),
            ):
                s.path(D(0, a, 8), stroke=c, sw=sw, op=op, extra=f'stroke-dasharray="{da}"')
        if k == "dots":
            s.path(D(0, 11, 19), stroke=pa[0], sw=6, op=0.9, extra='stroke-dasharray="0 22"')
        if k == "stripe":
            s.path("".join(f"M{x0} {y}h{x1 - x0}" for y in range(y0, y1, 22)), stroke=pa[0], sw=9, op=0.85)
        if k == "plaid":
            s.path(
                "".join(f"M{x0} {y}h{x1 - x0}" for y in range(y0, y1, 36))
                + "".join(f"M{x} {y0}v{y1 - y0}" for x in range(x0, x1, 36)),
                stroke=pa[0],
                sw=11,
                op=0.38,
            )
            s.path(
                "".join(f"M{x0} {y + 18}h{x1 - x0}" for y in range(y0, y1, 36))
                + "".join(f"M{x + 18} {y0}v{y1 - y0}" for x in range(x0, x1, 36)),
                stroke=pa[2],
                sw=2,
                op=0.6,
            )
        if k == "wave":
            s.path(
                "".join(
                    f"M{x0 - (j % 2) * 14} {y}" + "q7 -11 14 0t14 0" * ((x1 - x0) // 28 + 1)
                    for j, y in enumerate(range(y0 + 8, y1, 26))
                ),
                stroke=pa[0],
                sw=2.6,
                op=0.75,
            )
        if k == "scale":
            s.path(
                "".join(
                    f"M{x0 - (j % 2) * 14} {y}" + "q14 22 28 0" * ((x1 - x0) // 28 + 2)
                    for j, y in enumerate(range(y0 + 8, y1, 15))
                ),
                stroke=pa[0],
                sw=2.2,
                op=0.6,
            )
        if k == "petal":
            Q = [
                (x + (y // 34 % 2) * 25, y + (x // 50 % 2) * 8)
                for y in range(y0 + 12, y1, 34)
                for x in range(x0 + 8, x1, 50)
            ]
            for n in (0, 1):
                s.path(
                    "".join(f"M{x} {y - 5}h0m5 4h0m-2 6h0m-6 0h0m-2 -6h0" for x, y in Q[n::2]),
                    stroke=pa[n],
                    sw=8,
                )
            s.path("".join("M%d %dh0" % q for q in Q), stroke="#FFF3C4", sw=5)
        if k == "flame":
            for n in (0, 1):
                s.path(
                    "".join(
                        f"M{x0 + (j * 61) % (x1 - x0)} {y0 + 30 + (j * 47) % (y1 - y0 - 30)}"
                        "q-11 -13 -2 -32q3 11 9 12q1 -9 -1 -15q14 17 4 35z"
                        for j in range(n, (x1 - x0) * (y1 - y0) // 5600, 2)
                    ),
                    pa[n],
                    0.8,
                )
        if k == "paint":  # poured over the shoulders, still dripping
            for j, (c, h0, h1, st) in enumerate(((pa[1], 34, 96, 13), (pa[2], 8, 58, 13), (pa[0], -16, 26, 13))):
                s.path(
                    "".join(
                        f"M{x} -60V{int(r.choice((h0, h0 + 6, h0 + 12, h1, (h0 + h1) // 2)) + abs(x) * 0.12)}"
                        for x in range(x0, x1, st)
                    ),
                    stroke=c,
                    sw=15,
                )
            s.path(
                "".join(f"M{int(r.uniform(x0, x1))} {int(r.uniform(70, 200))}h0" for i in range(26)), stroke=pa[1], sw=7
            )
            s.path(
                "".join(f"M{int(r.uniform(x0, x1))} {int(r.uniform(50, 200))}h0" for i in range(22)), stroke=pa[0], sw=5
            )
            s.path(
                "".join(f"M{int(r.uniform(x0, x1))} {int(r.uniform(60, 200))}h0" for i in range(9)), stroke=pa[2], sw=13
            )
        if k == "route":
            for e in (-1, 1):
                x = e * (s.sw - 12)
                s.path(
                    f"M{x - 16 * e:g} 30C{x + 18 * e:g} 60 {x - 22 * e:g} 80 {x + 6 * e:g} 104"
                    f"S{x - 20 * e:g} 150 {x + 8 * e:g} 200",
                    stroke=ac,
                    sw=3.6,
                    extra='stroke-dasharray="8 7"',
                )
                s.path(
                    f"M{x - 26 * e:g} 24C{x:g} 40 {x + 4 * e:g} 60 {x + 26 * e:g} 60M{x - 24 * e:g} 120"
                    f"C{x:g} 130 {x + 6 * e:g} 160 {x + 24 * e:g} 176",
                    stroke=mix(c1, "#FFFFFF", 0.2),
                    sw=2,
                    op=0.7,
                )
                s.path(star(x + 6 * e, 104, 9, 4, 4), "#FF5A3A")
                s.ell(x - 15 * e, 32, 5, fill="#FF5A3A")

    def crew(s, c, w):
        """Collar band that follows the round neckline."""
        d = s.M("M -41 -18 C -37 4 -24 %g 0 %g C 24 %g 37 4 41 -18" % ((15 - w * 0.2,) * 3))
        dk = mix(c, "#4A3E9A" if lum(c) > 0.62 else INK, 0.5)
        s.path(d, stroke=dk, sw=w + 1.6, op=0.6, extra='style="stroke-linecap:butt"')
        s.path(d, stroke=c, sw=w, extra='style="stroke-linecap:butt"')
        if w > 10:
            s.path(d, stroke=dk, sw=w * 0.7, op=0.3, extra='stroke-dasharray="1.4 5" style="stroke-linecap:butt"')

    def offband(s, lt, ac):
        w = s.sw
        s.pc(
            f"M -{w - 10:g} 28 C -70 54 70 54 {w - 10:g} 28 C {w + 2:g} 30 {w + 14:g} 46 {w + 16:g} 68 "
            f"C {w + 12:g} 74 {w + 2:g} 78 {w - 10:g} 78 C 60 92 -60 92 -{w - 10:g} 78 "
            f"C -{w + 2:g} 78 -{w + 12:g} 74 -{w + 16:g} 68 C -{w + 14:g} 46 -{w + 2:g} 30 -{w - 10:g} 28 Z",
            lt,
        )
        s.neon(f"M -{w + 13:g} 72 C -{w - 10:g} 78 -60 92 0 88 C 60 92 {w - 10:g} 78 {w + 13:g} 72", ac, 1.9)

    def rib(s, c):
        """A soft roll neck."""
        s.pc("M -38 -46 C -14 -34 14 -34 38 -46 L 44 -14 C 16 4 -16 4 -44 -14 Z", mix(c, "#FFFFFF", 0.10))
        s.path(s.M("M -39 -34 C -14 -22 14 -22 39 -34 M -42 -20 C -14 -6 14 -6 42 -20"), stroke=INK, sw=1.4, op=0.3)

    def short(s, c, cut=92):
        """Sleeves that end at `cut`, with a hem."""
        w = s.sw
        for e in (-1, 1):
            d = s.arm(e, 9, 8, cut)
            s.cloth(d, c)
            s.clip(d)
            s.path(
                s.M(
                    f"M {w - 54:g} 40 L {w - 50:g} 92 L {w - 60:g} 210 L {w - 14:g} 210 "
                    f"C {w - 18:g} 170 {w - 24:g} 130 {w - 30:g} 60 Z",
                    e,
                ),
                INK,
                0.26,
            )
            s.path(s.M(f"M {w - 50:g} {cut - 11:g} L {w + 30:g} {cut - 3:g}", e), stroke=mix(c, "#FFFFFF", 0.3), sw=6)
            s.end()
            s.rim(d, 5, 0.8, 0.35, e)

    def motif(s, x, y, r, c):
        """Front print of practice clothes: group mark, bar of seven, star, stripe or nothing."""
        k = "" if "crossed" in s.p.get("pose", "") else s.p.get("motif", "mark")
        X, Y = s.B(x, y)
        if k == "mark":
            s.emblem(x, y, r, c)
        if k == "wing":
            s.path(
                "".join(
                    f"M{X + i * 12:.1f} {Y - 22 + abs(i) * 7 - (4 if i == 0 else 0):.1f}l0 {40 - abs(i) * 9:g}"
                    for i in range(-3, 4)
                ),
                stroke=c,
                sw=8,
            )
        if k == "star":
            s.path(star(X, Y, r * 0.95, r * 0.42), c)
            s.path(star(X, Y, r * 0.5, r * 0.22), s.p["cols"][0])
        if k == "stripe":
            s.path(
                s.M(f"M -{s.sw - 36:g} {y - 8:g} C -60 {y + 8:g} 60 {y + 8:g} {s.sw - 36:g} {y - 8:g}"),
                stroke=c,
                sw=20,
            )
            s.path(
                s.M(f"M -{s.sw - 36:g} {y + 14:g} C -60 {y + 30:g} 60 {y + 30:g} {s.sw - 36:g} {y + 14:g}"),
                stroke=s.p["cols"][1],
                sw=7,
            )
        if k == "bolt":
            s.path(mp("M8 -34L-16 6L0 6L-8 36L18 -8L2 -8Z", lambda u, v: (X + u * r / 30, Y + v * r / 30)), c)
        if k == "note":
            s.path(f"M{X - 10:.1f} {Y + 20:.1f}l0 -42l26 -8l0 42", stroke=c, sw=6)
            s.ell(X - 18, Y + 21, 10, 7.5, c)
            s.ell(X + 8, Y + 13, 10, 7.5, c)
        if k == "heart":
            s.path(
                mp(
                    "M 0 26 C -40 0 -34 -30 -15 -27 C -6 -27 0 -18 0 -12 C 0 -18 6 -27 15 -27 C 34 -30 40 0 0 26 Z",
                    lambda u, v: (X + u * r / 30, Y + v * r / 30),
                ),
                c,
            )

    def emblem(s, x, y, r, c):
        X, Y = s.B(x, y)
        s.g(f'transform="translate({X:.1f} {Y:.1f}) scale({r / 20:.3f})"')
        s.raw(EMBLEM[s.p["group"]].replace("currentColor", c))
        s.end()

    def neckwear(s):
        k = s.p.get("neckwear", "")
        ac = s.p["cols"][2]
        gl = mix(ac, "#FFFFFF", 0.45)
        n = 31 if not s.masc else 38
        M = s.M
        if "choker" in k:
            s.path(M(f"M -{n:g} -33 C -14 -19 14 -19 {n:g} -33 L {n + 1:g} -23 C 14 -9 -14 -9 -{n + 1:g} -23 Z"), INK)
            s.path(star(*s.B(0, -10), 8, 3.2, 4), gl)
        if "chain" in k:
            s.path(M("M -42 -14 C -32 24 -14 42 0 44 C 14 42 32 24 42 -14"), stroke="#E9ECFF", sw=2.8)
            s.path(star(*s.B(0, 54), 11, 4.4, 4), gl)
        if "phones" in k:
            s.path(M("M -56 4 C -62 -38 -44 -50 -34 -50 M 56 4 C 62 -38 44 -50 34 -50"), stroke="#EDEFFF", sw=9)
            for e in (-1, 1):
                x, y = s.B(e * 54, 22)
                s.raw(
                    f'<g transform="translate({x:.1f} {y:.1f}) rotate({e * -16:g})">'
                    '<rect x="-16" y="-24" width="32" height="50" rx="15" fill="#EDEFFF"/>'
                    f'<rect x="-10" y="-17" width="20" height="36" rx="10" fill="{ac}"/></g>'
                )
        if "bigscarf" in k:  # thick, knitted, up to the chin
            c = s.p.get("scarfc", ac)
            d = M(
                "M -58 -46 C -30 -30 30 -30 58 -46 C 76 -28 74 8 52 24 C 22 38 -22 38 -52 24 C -74 8 -76 -28 -58 -46 Z"
            )
            T = M("M 16 18 L 54 10 L 70 126 L 26 134 Z", 1 if s.ta > 0 else -1)
            st = mix(c, INK, 0.4)
            s.path(T, s.fab(mix(c, INK, 0.1)))
            s.clip(T)
            s.path("".join(f"M-90 {y}h200" for y in (40, 58, 104, 118)), stroke=mix(c, "#FFFFFF", 0.6), sw=7, op=0.8)
            s.end()
            s.path(
                "".join(
                    f"M{xy(s.B((1 if s.ta > 0 else -1) * (28 + i * 8), 132 - i))}l{i % 3 - 1} 16" for i in range(6)
                ),
                stroke=mix(c, "#FFFFFF", 0.25),
                sw=4.4,
            )
            s.path(d, s.fab(c))
            s.clip(d)
            s.path(M("M -70 -24 C -30 -2 30 -2 70 -24 M -72 -2 C -30 22 30 22 72 -2"), stroke=st, sw=2.6, op=0.5)
            s.path(
                "".join(
                    M(f"M {x} {0:g} l0 0") if 0 else f"M{x} {int(-36 + abs(x) * -0.16 + j * 21)}l6 22"
                    for j in range(3)
                    for x in range(-70, 74, 11)
                ),
                stroke=st,
                sw=1.8,
                op=0.26,
            )
            s.end()
            s.rim(d, 5, 0.8, 0.2)
            return
        if "bow" in k:
            s.pc("M 0 -2 L 30 -18 L 32 14 L 0 4 L -32 14 L -30 -18 Z", ac)
            s.ell(*s.B(0, 1), 7, 8, mix(ac, INK, 0.25))
        if "kerchief" in k:
            s.pc("M -46 -24 C -20 -8 20 -8 46 -24 L 40 4 L 4 48 L -40 4 Z", ac)
            s.path(M("M -46 -22 C -20 -5 20 -5 46 -22"), stroke=mix(ac, INK, 0.4), sw=2, op=0.5)
            s.path(M("M -30 0 L 4 40 L 32 0"), stroke=gl, sw=2.4, extra='stroke-dasharray="0 7"')
        if "pearls" in k:
            s.path(
                M("M -38 -22 C -24 2 24 2 38 -22"),
                stroke=mix(s.p["cols"][2], "#FFFFFF", 0.8),
                sw=8,
                extra='stroke-dasharray="0 9"',
            )
        if "scarf" in k:
            s.pc(
                "M -52 -34 C -20 -18 20 -18 52 -34 C 64 -18 62 4 44 16 C 20 28 -20 28 -44 16 C -62 4 -64 -18 -52 -34 Z",
                ac,
            )
            s.pc("M 18 14 L 46 8 L 58 110 L 26 116 Z", ac)
            s.path(M("M -50 -16 C -20 2 20 2 50 -16"), stroke=INK, sw=2, op=0.3)


# ----------------------------------------------------------------- groups: colours, mark, background
EMBLEM = {  # 40 x 40 marks, origin in the centre
    "aurora": '<path d="M-17 4C-12 -6 -6 -6 0 1C6 8 12 8 17 -2M-17 15C-12 5 -6 5 0 12'
    'C6 19 12 19 17 9" fill="none" stroke="currentColor" stroke-width="4.6" stroke-linecap="round"/><path d="'
    'M4 -20L6.4 -13.4L13 -11L6.4 -8.6L4 -2L1.6 -8.6L-5 -11L1.6 -13.4Z" fill="currentColor"/>',
    "orchard": '<path d="M-16 -2H16C15 9 8 16 0 16C-8 16 -15 9 -16 -2ZM0 -1V12M0 -1L-9 8M0 -1'
    'L9 8" fill="none" stroke="currentColor" stroke-width="3" stroke-linejoin="round" '
    'stroke-linecap="round"/><path d="M-2 -6C-2 -14 5 -18 15 -18C15 -11 9 -6 -2 -6Z" fill="currentColor"/>',
    "velvet": '<path d="M-18 -16H-7.5L-4 -6H-14.2ZM7.5 -16H18L14.2 -6H4ZM-8.4 -3H1.4L4 4L6.6 -3H16.4L13.3 5'
    'H-5.3ZM-11.2 8H5.2L2 17H-8Z" fill="currentColor"/>',
    "comet": '<path d="M17 -16L2 8L-8 -2L1 -15Z" fill="currentColor"/><path d="M17 -16L2 8'
    'L16 0Z" fill="currentColor" opacity=".6"/><path d="M-12 4L-18 18M-5 9L-10 18M-15 -3'
    'L-18 4" stroke="currentColor" stroke-width="3.4" fill="none" stroke-linecap="round"/>',
    "lantern": '<path d="M-7 -12H7C17 -7 17 9 7 14H-7C-17 9 -17 -7 -7 -12Z" fill="currentColor" opacity=".62"/><path d="'
    'M-3 -12H3C8 -7 8 9 3 14H-3C-8 9 -8 -7 -3 -12Z" fill="currentColor"/><path d="M0 -19V-14M0 16V20M-6 -13H6'
    'M-6 15H6" stroke="currentColor" stroke-width="3.2" fill="none" stroke-linecap="round"/>',
}
GROUP = {  # name, rim light left and right, background ramps (top, middle, bottom), accents
    "aurora": dict(
        name="Aurora Nine",
        sheen="#4FA8FF",
        rim=("#35D0FF", "#B06BFF"),
        sky=[("#0B1440", "#2B2A8C", "#0F6E8C"), ("#101040", "#4A2A9A", "#2A6FB8"), ("#07203F", "#0F4F7A", "#2FA58C")],
        a="#4BE3C0",
        b="#8C6BFF",
    ),
    "orchard": dict(
        name="Neon Orchard",
        sheen="#FF7AC8",
        rim=("#C6F24A", "#FF4F9A"),
        sky=[("#2E0F4A", "#8A1F72", "#FF6F86"), ("#3A0E46", "#C22A7A", "#FFA07A"), ("#1E1450", "#6A2A9A", "#F05AA8")],
        a="#C6F24A",
        b="#FF4F9A",
    ),
    "velvet": dict(
        name="Velvet Static",
        sheen="#E06A9A",
        rim=("#FF5D7D", "#6FA8FF"),
        sky=[("#1A0820", "#6A0F33", "#B01E4A"), ("#120A24", "#3F1248", "#8A1E5A"), ("#200818", "#8A1430", "#D8453F")],
        a="#FF5D7D",
        b="#F5F3FF",
    ),
    "comet": dict(
        name="Paper Comet",
        sheen="#8FA8FF",
        rim=("#FFC08A", "#5C8BFF"),
        sky=[("#16246E", "#4A55C8", "#FF9A6A"), ("#1B2F8A", "#3F7AE0", "#FFD08A"), ("#2A1F6E", "#7A4AB8", "#FF8A7A")],
        a="#FFE9C4",
        b="#FF9A4A",
    ),
    "lantern": dict(
        name="Thirteen Lanterns",
        sheen="#FFA860",
        rim=("#FFC94A", "#3FD0C0"),
        sky=[("#140F34", "#4A1D4A", "#C2502E"), ("#0F1C3A", "#1F4A5A", "#C87A32"), ("#1C1030", "#6A1F3A", "#F08A3A")],
        a="#FFC94A",
        b="#FF6A3D",
    ),
}


class Scene(Body):
    def backdrop(s):
        p = s.p
        if p.get("scene"):
            n = [c["id"] for c in CAST if c["group"] == p["group"]].index(p.get("who", p["id"])) % 2
            s.g('transform="translate(452 0) scale(-1 1)"' if n else "")
            s.place(p["scene"])
            s.end()
            return
        g = GROUP[p["group"]]
        r = s.r
        sky = g["sky"][p.get("sky", 0)]
        a, b = g["a"], g["b"]
        k = p["group"]
        v = -1 if p.get("sky", 0) % 2 else 1
        s.raw(f'<rect width="452" height="636" fill="{s.lin([(0, sky[0]), (0.55, sky[1]), (1, sky[2])])}"/>')
        s.g(f'transform="translate({0 if v > 0 else 452} 0) scale({v} 1)"')
        if k == "aurora":
            for i, (y, h, c, op) in enumerate(((210, 210, b, 0.55), (330, 260, a, 0.60), (440, 220, "#35D0FF", 0.50))):
                P = [
                    (x, y + 34 * math.sin(x / 96 + i * 1.9 + p.get("sky", 0)) + 18 * math.sin(x / 41 + i))
                    for x in range(-20, 480, 40)
                ]
                d = (
                    f"M{xy(P[0])}"
                    + smooth(P)
                    + f"L{P[-1][0]:g} {P[-1][1] - h:g}"
                    + smooth([(x, q - h) for x, q in P][::-1])
                    + "Z"
                )
                s.path(d, s.lin([(0, c, 0), (0.62, c, 0.28), (0.93, c, 0.9), (1, mix(c, "#FFFFFF", 0.5), 0.95)]), op)
                s.clip(d)
                ray = s.lin([(0, "#fff", 0), (1, "#fff", 1)])
                for j in range(18):
                    x = r.uniform(0, 452)
                    s.raw(
                        f'<rect x="{x:.0f}" y="{y - h:g}" width="{r.uniform(3, 12):.1f}" height="{h + 60:g}" '
                        f'fill="{ray}" opacity="{r.uniform(0.08, 0.26):.2f}"/>'
                    )
                s.end()
            S = [(40, 120), (78, 70), (130, 44), (186, 30), (244, 28), (302, 40), (352, 66), (392, 108), (418, 160)]
            s.path("M" + "L".join(f"{exact(q)}" for q in S), stroke="#fff", sw=1.2, op=0.35)
            for i, (x, y) in enumerate(S):
                s.path(star(x, y, 7 + (i % 3) * 2.5, 1.8, 4), "#fff", 0.95)
        if k == "orchard":
            for i in range(-3, 12):
                s.path(
                    f"M{i * 70:g} 0L{i * 70 + 220:g} 636M{i * 70:g} 636L{i * 70 + 220:g} 0", stroke=b, sw=1.4, op=0.16
                )
            cx, cy, R = 226, 226, 184  # a citrus wheel of neon tube behind the head
            for w, op in ((34, 0.12), (18, 0.22), (6, 1)):
                s.ell(
                    cx,
                    cy,
                    R,
                    fill="none",
                    op=op,
                    extra=f'stroke="{mix(b, "#FFFFFF", 0.25 if w == 6 else 0)}" stroke-width="{w:g}"',
                )
            for i in range(10):
                t0, t1 = math.radians(i * 36 + 5), math.radians(i * 36 + 31)
                tm = (t0 + t1) / 2
                q = lambda t, d: (cx + d * math.cos(t), cy + d * math.sin(t))
                A, C = q(t0, R - 28), q(t1, R - 28)
                D = q(tm, 46)
                M1 = q(t0 + 0.1, R - 17)
                M2 = q(t1 - 0.1, R - 17)
                d = f"M{xy(D)}L{xy(A)}C{xy(M1)} {xy(M2)} {xy(C)}Z"
                s.path(d, b, 0.14)
                s.path(d, stroke=a, sw=9, op=0.12)
                s.path(d, stroke=mix(a, "#FFFFFF", 0.2), sw=2.6, op=0.8)
            for x, y, q in ((30, 60, 13), (418, 470, 17), (24, 452, 20), (60, 540, 10), (426, 64, 11), (396, 560, 9)):
                s.ell(x, y, q * 2.1, fill=s.rad([(0, a, 0.35), (1, a, 0)]))
                s.ell(x, y, q, fill="none", extra=f'stroke="{mix(a, "#FFFFFF", 0.25)}" stroke-width="3.4"')
                s.path(
                    f"M{x:g} {y - q:g}"
                    f"C{x + 2:g} {y - q * 1.9:g} {x + q * 0.7:g} {y - q * 2:g} {x + q * 1.3:g} {y - q * 1.9:g}"
                    f"C{x + q * 1.2:g} {y - q * 1.2:g} {x + q * 0.5:g} {y - q:g} {x:g} {y - q:g}Z",
                    mix(a, "#FFFFFF", 0.25),
                )
        if k == "velvet":
            for i in range(10):
                x = i * 50 - 20
                w = 50
                o = 10 * math.sin(i * 2)
                d = (
                    f"M {x:g} 0 L {x + w:g} 0 C {x + w + o:g} 200 {x + w - o:g} 420 {x + w:g} 636 L {x:g} 636 "
                    f"C {x - o:g} 420 {x + o:g} 200 {x:g} 0 Z"
                )
                s.path(
                    d,
                    s.lin(
                        [
                            (0, INK, 0.55),
                            (0.35, mix(sky[2], "#FFFFFF", 0.10), 0.55),
                            (0.6, sky[2], 0.25),
                            (1, INK, 0.6),
                        ],
                        0,
                        0,
                        1,
                        0,
                    ),
                )
            s.path(
                "M 150 -20 L 300 -20 L 470 640 L -20 640 Z",
                s.lin([(0, "#FFFFFF", 0.34), (0.7, "#FFFFFF", 0.03), (1, "#FFFFFF", 0)]),
            )
            for i in range(11):
                y = r.uniform(30, 560)
                h = r.choice((3, 5, 9, 14))
                x = r.choice((-10, 300, 250, -40, 330))
                w = r.uniform(70, 190)
                s.raw(
                    f'<rect x="{x:.0f}" y="{y:.0f}" width="{w:.0f}" height="{h}" '
                    f'fill="{r.choice((a, b, "#6FA8FF"))}" opacity="{r.uniform(0.35, 0.85):.2f}"/>'
                )
            for i in range(70):
                s.raw(
                    f'<rect x="{r.uniform(0, 450):.0f}" y="{r.uniform(0, 420):.0f}" '
                    f'width="{r.choice((4, 8, 14))}" height="3" fill="#fff" '
                    f'opacity="{r.uniform(0.08, 0.35):.2f}"/>'
                )
        if k == "comet":
            G = {
                (i, j): (i * 92 - 30 + r.uniform(-26, 26), j * 92 - 30 + r.uniform(-26, 26))
                for i in range(7)
                for j in range(9)
            }  # creased paper
            for (i, j), q in G.items():
                if (i + 1, j + 1) in G:
                    for t, c in (((q, G[i + 1, j], G[i + 1, j + 1]), "#fff"), ((q, G[i, j + 1], G[i + 1, j + 1]), INK)):
                        s.path(f"M{xy(t[0])}L{xy(t[1])}L{xy(t[2])}Z", c, r.uniform(0.03, 0.15))
            for x, y, R, q in (
                (20, 262, 36, 0),
                (420, 60, 50, 1),
                (30, 420, 54, 2),
                (430, 430, 70, 3),
                (386, 240, 36, 1.4),
            ):
                P = [(x + R * math.cos(q + j * 2.1), y + R * math.sin(q + j * 2.1)) for j in range(3)]
                m = ((P[0][0] + P[1][0]) / 2, (P[0][1] + P[1][1]) / 2)
                s.path(f"M{xy(P[0])}L{xy(m)}L{xy(P[2])}Z", mix(a, b, 0.25), 0.9)
                s.path(f"M{xy(m)}L{xy(P[1])}L{xy(P[2])}Z", mix(a, b, 0.65), 0.9)
            for dy, w, c in ((0, 16, a), (20, 9, b), (-19, 6, "#fff")):
                s.path(f"M 470 {-26 + dy:g} L 108 {88 + dy * 0.8:g} L 470 {-26 + dy + w * 2:g} Z", c, 0.85)
            s.path("M 122 92 L 42 122 L 104 52 Z", "#fff")
            s.path("M 122 92 L 42 122 L 84 82 Z", mix(a, b, 0.5))
        if k == "lantern":
            for i in range(-1, 8):
                s.path(f"M{i * 64 + 30:g} 0V636M0 {i * 90 + 40:g}H452", stroke=a, sw=1.3, op=0.12)
            L = [
                (48, 120, 34),
                (402, 92, 40),
                (120, 46, 20),
                (330, 36, 18),
                (24, 300, 24),
                (430, 300, 28),
                (232, 26, 15),
                (70, 440, 30),
                (392, 470, 34),
                (20, 560, 20),
                (440, 590, 20),
                (176, 100, 13),
                (288, 96, 12),
            ]
            for x, y, q in L:
                s.path(f"M{x:g} 0V{y - q:g}", stroke=a, sw=1.4, op=0.5)
                s.ell(x, y, q * 2.6, fill=s.rad([(0, a, 0.50), (0.4, b, 0.22), (1, b, 0)]))
                s.path(
                    f"M{x - q * 0.45:g} {y - q:g}H{x + q * 0.45:g}"
                    f"C{x + q * 1.05:g} {y - q * 0.55:g} {x + q * 1.05:g} {y + q * 0.55:g} {x + q * 0.45:g} {y + q:g}"
                    f"H{x - q * 0.45:g}"
                    f"C{x - q * 1.05:g} {y + q * 0.55:g} {x - q * 1.05:g} {y - q * 0.55:g} {x - q * 0.45:g} {y - q:g}Z",
                    s.lin([(0, b), (0.5, mix(a, "#FFFFFF", 0.35)), (1, b)]),
                )
                s.path(
                    f"M{x:g} {y - q:g}V{y + q:g}M{x - q * 0.22:g} {y - q:g}"
                    f"C{x - q * 0.6:g} {y - q * 0.4:g} {x - q * 0.6:g} {y + q * 0.4:g} {x - q * 0.22:g} {y + q:g}"
                    f"M{x + q * 0.22:g} {y - q:g}"
                    f"C{x + q * 0.6:g} {y - q * 0.4:g} {x + q * 0.6:g} {y + q * 0.4:g} {x + q * 0.22:g} {y + q:g}",
                    stroke=mix(b, INK, 0.25),
                    sw=1.4,
                    op=0.55,
                )
                s.raw(
                    f'<rect x="{x - q * 0.5:g}" y="{y - q * 1.12:g}" width="{q:g}" height="{q * 0.2:g}" '
                    f'rx="2" fill="#3A1420"/><rect x="{x - q * 0.5:g}" y="{y + q * 0.92:g}" width="{q:g}" '
                    f'height="{q * 0.2:g}" rx="2" fill="#3A1420"/>'
                )
        s.end()
        s.ell(
            226, 230, 230, 250, s.rad([(0, mix(sky[2], "#FFFFFF", 0.35), 0.55), (0.55, sky[2], 0.22), (1, sky[2], 0)])
        )  # light behind the head

    FLOWER = "".join(
        "M%.1f %.1fC%.1f %.1f %.1f %.1f %.1f %.1fC%.1f %.1f %.1f %.1f %.1f %.1f"
        % tuple(
            v
            for q, a in ((0.28, 0), (0.9, -0.62), (1.15, -0.3), (1, 0), (1.15, 0.3), (0.9, 0.62), (0.28, 0))
            for v in (50 * q * math.cos(i * 1.2566 - 1.57 + a), 50 * q * math.sin(i * 1.2566 - 1.57 + a))
        )
        for i in range(5)
    )

    # ---- theme backdrops: same palette family as the group, other place and hour
    def ground(s, *c):
        i = [q["id"] for q in CAST if q["group"] == s.p["group"]].index(s.p.get("who", s.p["id"])) // 2 % 3
        g = GROUP[s.p["group"]]
        T = {
            "greenhouse-disco": ("#FFE34A", "#2A9AC8"),
            "map-makers": ("#FFB0A0", "#8FD0E0"),
            "river-market": ("#3FC8F0", "#2A4AB8"),
            "paper-wings": ("#8A5AF0", "#2AB8E8"),
            "night-mail": ("#8A3AD8", "#1A6AA8"),
        }.get(s.p.get("scene"), (g["b"] if lum(g["b"]) < 0.8 else "#6FA8FF", "#3A2AB8"))
        c = [mix(q, (q, *T)[i], (0, 0.17, 0.26)[i]) for q in c] if not s.p.get("film") else c
        s.raw(f'<rect width="452" height="636" fill="{s.lin([(i / (len(c) - 1), q) for i, q in enumerate(c)])}"/>')

    def spray(s, n, sw, c="#fff", op=1, box=(0, 0, 452, 600), free=0):
        """n round dots in one path; free = keep the middle clear."""
        o = ""
        while n:
            x, y = s.r.uniform(box[0], box[2]), s.r.uniform(box[1], box[3])
            if free and 90 < x < 362 and y > 60:
                continue
            o += f"M{int(x)} {int(y)}h0"
            n -= 1
        s.path(o, stroke=c, sw=sw, op=op)

    def ridge(s, y, a, n, c, op=1, seed=0, jag=False):
        """Hills (or ice peaks) along the lower part."""
        P = [
            (x * 452 / n, y - a * (0.5 + 0.5 * math.sin(x * 2.3 + seed)) * (1 if x % 2 else 0.45 if jag else 1))
            for x in range(-1, n + 2)
        ]
        s.path(
            f"M{P[0][0]:.0f} 640L{rounded(P[0])}"
            + ("".join(f"L{rounded(q)}" for q in P[1:]) if jag else smooth(P))
            + f"L{P[-1][0]:.0f} 640Z",
            c,
            op,
        )
        return P

    def bricks(s, h, w, c, op):
        s.path("".join(f"M0 {y}H452" for y in range(h, 636, h)), stroke=c, sw=1.4, op=op)
        s.path(
            "".join(f"M{-(j % 2) * w // 2} {j * h + h // 2}H452" for j in range(636 // h + 1)),
            stroke=c,
            sw=h,
            op=op,
            extra=f'stroke-dasharray="1.4 {w - 1.4:g}" style="stroke-linecap:butt"',
        )

    def halo(s, x, y, r, c, a=0.6):
        s.ell(x, y, r, fill=s.rad([(0, c, a), (0.5, c, a * 0.35), (1, c, 0)]))

    def place(s, k):
        g = GROUP[s.p["group"]]
        a, b = g["a"], g["b"]
        P = s.path
        R = s.raw
        r = s.r
        L = lambda c, t: mix(c, "#FFFFFF", t)
        sky = g["sky"][s.p.get("sky", 0)]
        if k == "first-light":  # dawn over the ice
            s.ground("#22307E", "#6A62C8", "#E890B4", "#FFC9A8")
            s.halo(330, 330, 250, "#FFE3B0", 0.85)
            s.ell(330, 330, 46, fill="#FFF3DC", op=0.95)
            s.spray(26, 2.6, op=0.8, box=(0, 0, 452, 190))
            s.spray(7, 5, op=0.9, box=(0, 0, 452, 150))
            for i, (y, c) in enumerate(((120, a), (185, "#8FE3FF"))):
                P(
                    f"M-10 {y}C90 {y - 50} 150 {y + 40} 240 {y}"
                    f"S400 {y - 46} 470 {y - 14}L470 {y - 74}"
                    f"C400 {y - 106} 330 {y - 60} 240 {y - 70}"
                    f"S90 {y - 110} -10 {y - 70}Z",
                    s.lin([(0, c, 0), (1, c, 0.55)]),
                    0.8,
                )
            for y, h, c, d, q in ((450, 120, "#B49AE0", "#8F7AD0", 0), (520, 110, "#DCE8FF", "#A9B8F0", 2)):
                Q = s.ridge(y, h, 7, c, 1, q, True)
                P(
                    "".join(f"M{rounded(u)}L{rounded(v)}L{u[0] + 6:.0f} 640Z" for u, v in zip(Q[1::2], Q[2::2])),
                    d,
                    0.55,
                )
        if k == "midnight-parade":  # twelve strokes, silver ribbons
            s.ground("#0A0D30", "#2A2580", "#6B4FC0")
            s.halo(226, 214, 250, "#9A8CFF", 0.6)
            s.ell(226, 214, 196, fill="none", extra='stroke="#E8ECFF" stroke-width="7"', op=0.9)
            s.ell(226, 214, 178, fill="none", extra='stroke="#8FE3FF" stroke-width="1.6"', op=0.8)
            for i in range(12):
                t = i * math.pi / 6
                P(
                    star(
                        226 + 196 * math.sin(t), 214 - 196 * math.cos(t), 22 if i == 0 else 13, 5 if i == 0 else 3.4, 4
                    ),
                    "#fff",
                )
            for x, m, c in ((14, 1, "#E8ECFF"), (440, -1, "#8FE3FF"), (54, 1, b), (404, -1, "#C9D2F4")):
                P(
                    f"M{x:g} -10C{x + m * 44:g} 60 {x - m * 40:g} 110 {x + m * 6:g} 170"
                    f"S{x + m * 44:g} 300 {x - m * 2:g} 360S{x - m * 40:g} 500 {x + m * 10:g} 600",
                    stroke=c,
                    sw=8,
                    op=0.85,
                )
            for c, n in (("#E8ECFF", 22), ("#35D0FF", 14), ("#FF9AD0", 10)):
                P(
                    "".join(
                        f"M{int(r.uniform(0, 452))} {int(r.uniform(0, 560))}" f"l{r.choice((-5, 5))} {r.choice((3, 6))}"
                        for i in range(n)
                    ),
                    stroke=c,
                    sw=5,
                    op=0.9,
                )
        if k == "snowfield-radio":  # one mast, a lot of sky
            s.ground("#06203C", "#0E5272", "#4FB8B8", "#D8F2F0")
            P(
                "M-10 150C90 90 160 210 250 150S400 90 470 130L470 20C400 -10 330 60 240 40S90 -10 -10 50Z",
                s.lin([(0, a, 0), (1, a, 0.6)]),
                0.8,
            )
            x = 392
            P(
                f"M{x - 40} 500L{x} 150L{x + 40} 500M{x - 33} 440L{x + 26} 380"
                f"L{x - 20} 330L{x + 15} 280L{x - 9} 230M{x + 33} 440L{x - 26} 380"
                f"L{x + 20} 330L{x - 15} 280L{x + 9} 230",
                stroke="#0B2A44",
                sw=4.5,
            )
            P(f"M{x} 150V116", stroke="#0B2A44", sw=4)
            s.halo(x, 114, 40, "#FF5D7D", 0.9)
            s.ell(x, 114, 6, fill="#FFD0DA")
            for q in (34, 62, 92, 124):
                P(
                    f"M{x - q * 0.8:.0f} {114 - q * 0.6:.0f}"
                    f"C{x - q * 1.15:.0f} {114 - q * 0.2:.0f} {x - q * 1.15:.0f} {114 + q * 0.2:.0f} {x - q * 0.8:.0f} {114 + q * 0.6:.0f}",
                    stroke="#BFFFF0",
                    sw=4.4,
                    op=1 - q / 170,
                )
                P(
                    f"M{x + q * 0.8:.0f} {114 - q * 0.6:.0f}"
                    f"C{x + q * 1.15:.0f} {114 - q * 0.2:.0f} {x + q * 1.15:.0f} {114 + q * 0.2:.0f} {x + q * 0.8:.0f} {114 + q * 0.6:.0f}",
                    stroke="#BFFFF0",
                    sw=4.4,
                    op=1 - q / 170,
                )
            s.ridge(470, 60, 5, "#8FD0DC", 1, 1)
            s.ridge(520, 50, 4, "#E6F7FA", 1, 3)
            s.spray(50, 4.4, op=0.85)
            s.spray(20, 8, op=0.5)
            for x in (30, 66, 96):
                P(
                    f"M{x} 400L{x - 17} 480L{x + 17} 480ZM{x} 430L{x - 22} 506" f"L{x + 22} 506Z",
                    "#0F4660",
                    0.9,
                )
        if k == "street-bloom":  # painted wall, neon flowers
            s.ground("#2A0E4E", "#7A1F8A", "#FF5F93")
            s.bricks(34, 72, "#fff", 0.12)
            s.halo(226, 230, 260, b, 0.5)
            for x, y, q, c in (
                (60, 110, 44, a),
                (396, 150, 54, "#FFD84A"),
                (34, 300, 34, "#35D0FF"),
                (420, 330, 36, a),
                (70, 470, 50, "#FFD84A"),
                (392, 500, 46, "#FF8AC0"),
                (226, 36, 30, "#35D0FF"),
                (140, 40, 20, "#FF8AC0"),
                (318, 48, 22, a),
            ):
                s.g(f'transform="translate({x} {y}) scale({q / 50:g})"')
                P(s.FLOWER, c, 0.2)
                P(s.FLOWER, stroke=c, sw=round(450 / q, 1), op=0.2)
                P(s.FLOWER, stroke=L(c, 0.35), sw=round(165 / q, 1))
                s.ell(0, 0, 10, fill=L(c, 0.6))
                s.end()
        if k == "juice-bar":  # shelves of glowing drinks
            s.ground("#1A1250", "#4A1F7E", "#C22A8A")
            s.halo(226, 220, 250, "#FF7AC8", 0.6)
            hl = ""
            B = {}
            for j, y in enumerate((132, 262, 392, 522)):
                for i, x in enumerate((16, 50, 84, 118, 152, 300, 334, 368, 402, 436)):
                    if j and 100 < x < 350:
                        continue
                    c = ("#C6F24A", "#FF4F9A", "#FFD84A", "#35D0FF", "#FF8A4A")[(i * 2 + j * 3) % 5]
                    h = 50 + ((i * 7 + j * 5) % 4) * 10
                    s.ell(x, y - h * 0.5, 30, h * 0.7, s.rad([(0, c, 0.5), (1, c, 0)]))
                    if (i + j) % 3:
                        B[c] = B.get(c, "") + f"M{x - 12} {y - h}l4 {h}h16l4 -{h}z"
                        hl += f"M{x - 6} {y - h + 8}l3 {h - 18}"
                    else:
                        B[c] = (
                            B.get(c, "") + f"M{x - 11} {y}v-{h - 22}c0 -8 7 -8 7 -16v-10h8v10c0 8 7 8 7 16"
                            f"v{h - 22}z"
                        )
                        hl += f"M{x - 6} {y - 6}v-{h - 34}"
            for c, d in B.items():
                P(d, c, 0.92)
            P(hl, stroke="#fff", sw=3, op=0.7)
            for y in (132, 262, 392, 522):
                P(f"M-5 {y + 4}H457", stroke="#FFB8DC", sw=8)
                P(f"M-5 {y + 9}H457", stroke="#2A0E4A", sw=4, op=0.6)
            P("M-4 26H456", stroke=a, sw=20, op=0.16)
            P("M-4 26H456", stroke=L(a, 0.4), sw=4)
        if k == "greenhouse-disco":  # glass roof, lemon branches, moving dots
            s.ground("#0B2440", "#1F6A6A", "#7AC05A", "#F2E25A")
            s.halo(226, 220, 250, "#E8FFC0", 0.5)
            P("".join(f"M226 -60L{x} 640" for x in range(-500, 960, 112)), stroke="#E8FFF0", sw=3, op=0.4)
            P(
                "".join(f"M-10 {y}Q226 {y - 110} 462 {y}" for y in (110, 230, 370, 520)),
                stroke="#E8FFF0",
                sw=3,
                op=0.4,
            )
            for c, w in (("#FF4F9A", 17), ("#35D0FF", 14), ("#FFF3A0", 12), ("#fff", 8)):
                s.spray(13, w, c, 0.62, (0, 0, 452, 560), 1)
            for m in (1, -1):
                X = lambda x: x if m > 0 else 452 - x
                P(
                    f"M{X(30):g} -6C{X(40):g} 60 {X(20):g} 90 {X(34):g} 170M{X(34):g} 60"
                    f"C{X(60):g} 80 {X(80):g} 80 {X(96):g} 96",
                    stroke="#2A5A3A",
                    sw=6,
                )
                for x, y, t in (
                    (20, 60, 200),
                    (52, 40, -20),
                    (90, 60, 10),
                    (110, 104, 50),
                    (12, 120, 170),
                    (54, 130, 20),
                    (40, 186, 80),
                    (70, 96, 80),
                ):
                    t = math.radians(t)
                    q = 40
                    P(
                        f"M{X(x):.0f} {y:.0f}"
                        f"Q{X(x + q * 0.6 * math.cos(t - 0.6)):.0f} {y + q * 0.6 * math.sin(t - 0.6):.0f} {X(x + q * math.cos(t)):.0f} {y + q * math.sin(t):.0f}"
                        f"Q{X(x + q * 0.6 * math.cos(t + 0.6)):.0f} {y + q * 0.6 * math.sin(t + 0.6):.0f} {X(x):.0f} {y:.0f}Z",
                        ("#3FA86A", "#2A8A5A")[x % 4 > 1],
                    )
                for x, y in ((84, 112), (24, 160), (60, 74)):
                    s.ell(X(x), y, 17, 20, "#FFD83A")
                    s.ell(X(x) - 5, y - 7, 5, 6, "#fff", 0.7)
        if k == "static-hearts":  # amplifiers with hearts in chalk
            s.ground("#2E0A22", "#8E1A3E", "#F0506A")
            s.halo(226, 210, 280, "#FF8A9A", 0.75)
            for i, (x, y, w, h) in enumerate(
                (
                    (-34, 40, 140, 190),
                    (346, 20, 140, 200),
                    (-30, 240, 136, 190),
                    (350, 232, 140, 196),
                    (-34, 440, 140, 200),
                    (348, 440, 140, 200),
                )
            ):
                R(
                    f'<rect x="{x}" y="{y}" width="{w}" height="{h}" rx="12" '
                    f'fill="{s.lin([(0, "#4A3040"), (1, "#1A0D1C")])}"/>'
                    f'<rect x="{x + 9}" y="{y + 9}" width="{w - 18}" height="{h - 18}" '
                    'rx="6" fill="#2A1426"/>'
                )
                cx, cy = x + w / 2, y + h * 0.52
                s.ell(cx, cy, 48, fill="#160B18")
                s.ell(cx, cy, 48, fill="none", extra='stroke="#6A4A5A" stroke-width="4"')
                s.ell(cx, cy, 17, fill="#4A2E40")
                c = ("#FF5D7D", "#fff")[i % 2]
                q = 1.5
                X = cx + (10 if x < 0 else -10)
                P(
                    mp(
                        "M 0 17 C -26 0 -22 -20 -10 -18 C -4 -18 0 -12 0 -8 C 0 -12 4 -18 10 -18 C 22 -20 26 0 0 17 Z",
                        lambda u, v: (X + u * q, cy + v * q),
                    ),
                    stroke=c,
                    sw=5,
                    op=0.95,
                )
            for i in range(7):
                y = r.uniform(20, 560)
                R(
                    f'<rect x="{r.choice((110, 250, 290))}" y="{int(y)}" '
                    f'width="{int(r.uniform(30, 90))}" height="{r.choice((3, 5, 9))}" '
                    f'fill="{r.choice((a, b))}" opacity="{r.uniform(0.4, 0.9):.1f}"/>'
                )
        if k == "stage-door":  # a lamp over the back door, bricks, rain
            s.ground("#0E0A22", "#2A1840", "#6A2448")
            s.bricks(26, 60, "#FF9AB0", 0.17)
            P("M30 640V128H250V640Z", "#1A1030")
            P("M44 640V142H236V640Z", s.lin([(0, "#8A1E3E"), (1, "#4A1030")]))
            P("M58 300V160H130V300ZM150 300V160H222V300ZM58 500V330H130V500ZM150 500V330H222V500Z", INK, 0.25)
            P("M140 96L-60 640H340Z", s.lin([(0, "#FFE0A0", 0.75), (0.7, "#FFC07A", 0.12), (1, "#FFC07A", 0)]))
            P("M104 98C108 66 172 66 176 98Z", "#FF5D7D")
            P("M140 70V40H86", stroke="#5A3A5A", sw=6)
            s.ell(140, 100, 20, 7, "#FFF6DC")
            P(star(366, 110, 46, 19), stroke="#FF5D7D", sw=14, op=0.25)
            P(star(366, 110, 46, 19), stroke="#FFC0CC", sw=4)
            P("M330 184H402M330 200H388", stroke="#6FA8FF", sw=5, op=0.9)
            P(
                "".join(f"M{int(r.uniform(0, 460))} {int(r.uniform(0, 560))}l-7 26" for i in range(60)),
                stroke="#BFD0FF",
                sw=1.8,
                op=0.45,
            )
        if k == "silver-matinee":  # leader of an old film
            s.ground("#15141C", "#4A4856", "#8C8A98")
            s.ell(226, 222, 230, fill="#B9B7C4", op=0.35)
            s.ell(226, 222, 196, fill="none", extra='stroke="#F4F4FA" stroke-width="4"', op=0.8)
            s.ell(226, 222, 176, fill="none", extra='stroke="#F4F4FA" stroke-width="2"', op=0.7)
            P("M226 0V640M0 222H452", stroke="#F4F4FA", sw=2.4, op=0.6)
            P("M226 222L226 -40L500 -40L500 120Z", "#F4F4FA", 0.16)
            for x in (14, 438):
                P(f"M{x} 0V640", stroke="#0C0B12", sw=44)
                P(
                    f"M{x} 12V640",
                    stroke="#E8E8F0",
                    sw=17,
                    extra='stroke-dasharray="12 24" style="stroke-linecap:butt"',
                )
            P(
                "".join(
                    f"M{int(r.uniform(40, 410))} {int(r.uniform(0, 300))}v{int(r.uniform(40, 260))}" for i in range(9)
                ),
                stroke="#fff",
                sw=1,
                op=0.5,
            )
            s.spray(36, 2.6, "#fff", 0.6, (40, 0, 412, 560))
        if k == "paper-wings":  # folded clouds, planes with dotted trails
            s.ground("#2A4AB8", "#6A9AF2", "#FFD0B0")
            s.halo(226, 250, 270, "#FFF6E6", 0.7)
            for x, y, q, m in (
                (64, 118, 1.15, 1),
                (402, 214, 1.25, -1),
                (28, 352, 1.05, 1),
                (424, 430, 1.2, -1),
                (300, 30, 0.8, 1),
                (60, 520, 1.3, -1),
            ):
                V = [
                    (-70, 22),
                    (-58, -6),
                    (-32, -16),
                    (-18, -40),
                    (12, -46),
                    (34, -28),
                    (56, -26),
                    (74, 4),
                    (70, 24),
                    (0, 30),
                ]
                C = ((-24, 6), (26, 0))
                W_ = lambda q_: (x + m * q_[0] * q, y + q_[1] * q)
                s.path("M" + "L".join(f"{rounded(W_(v))}" for v in V) + "Z", "#FFFDF8")
                for i, (u, v, w) in enumerate(
                    (
                        (0, 1, 0),
                        (1, 2, 0),
                        (2, 3, 0),
                        (3, 4, 1),
                        (4, 5, 1),
                        (5, 6, 1),
                        (6, 7, 1),
                        (7, 8, 1),
                        (8, 9, 1),
                        (9, 0, 0),
                    )
                ):
                    P(
                        f"M{rounded(W_(V[u]))}L{rounded(W_(V[v]))}L{rounded(W_(C[w]))}Z",
                        ("#8FB0F5", "#FFC8A0", "#5C8BFF", "#FFFFFF")[(i * 3 + i // 4) % 4],
                        0.45,
                    )
            P(
                "M-10 250C60 300 110 220 70 190S0 220 30 260M462 110C400 150 380 60 330 90",
                stroke="#fff",
                sw=4,
                extra='stroke-dasharray="1 13"',
                op=0.9,
            )
            for x, y, q, t in ((118, 40, 34, -24), (30, 262, 27, 150), (350, 112, 36, 190), (428, 330, 26, -60)):
                t = math.radians(t)
                W_ = lambda u, v: (
                    x + (u * math.cos(t) - v * math.sin(t)) * q / 20,
                    y + (u * math.sin(t) + v * math.cos(t)) * q / 20,
                )
                P(mp("M 24 0 L -20 -18 L -10 -2 Z", W_), "#fff")
                P(mp("M 24 0 L -10 -2 L -14 8 Z", W_), "#6A86D8")
                P(mp("M 24 0 L -14 8 L -20 18 Z", W_), "#DCE6FF")
        if k == "night-mail":  # pigeonholes of the sky: moon and letters
            s.ground("#0B1240", "#27348E", "#7A5AB8", "#FF9A7A")
            s.halo(110, 120, 170, "#FFE9C4", 0.7)
            s.ell(110, 120, 58, fill="#FFF3DC")
            s.ell(92, 108, 11, fill="#F2D8B0", op=0.6)
            s.ell(130, 138, 15, fill="#F2D8B0", op=0.5)
            s.spray(40, 2.8, op=0.85, box=(0, 0, 452, 330))
            s.spray(9, 5.4, "#FFE9C4", 0.9, (0, 0, 452, 300))
            for x, y, q, t in (
                (374, 92, 1.15, 14),
                (416, 250, 0.95, -18),
                (40, 280, 1, -12),
                (290, 36, 0.7, -24),
                (30, 440, 1.1, 16),
                (414, 440, 1.1, 10),
            ):
                s.g(f'transform="translate({x} {y}) rotate({t}) scale({q:g})"')
                R(
                    '<path d="M-40 -27H40V27H-40Z" fill="#FFF6E6"/><path d="M-40 -27L0 6L40 -27M-40 27L-11 -3'
                    'M40 27L11 -3" fill="none" stroke="#C8926A" stroke-width="2.4"/><path d="M24 -21h11v13'
                    'h-11z" fill="#FF7A4A"/>'
                )
                s.end()
            x = 0
            for w, h in ((60, 120), (46, 170), (64, 96), (50, 140), (70, 84), (48, 150), (58, 110), (70, 160)):
                P(
                    f"M{x} 640V{620 - h}L{int(x + w / 2)} {594 - h}L{x + w} {620 - h}V640Z",
                    "#141A50",
                )
                P(
                    f"M{int(x + w * 0.3)} {640 - h}h0M{int(x + w * 0.7)} {662 - h}h0",
                    stroke="#FFD08A",
                    sw=9,
                    op=0.9,
                )
                x += w - 2
        if k == "map-makers":  # a table-sized map
            s.ground("#FFE7B8", "#F2BE84", "#C8705A")
            for i, (cx, cy) in enumerate(((70, 90), (400, 200), (40, 430))):
                for q in range(1, 6):
                    s.path(
                        ring(
                            [
                                (
                                    cx + q * (26 + 5 * math.sin(j * 2.1 + i)) * math.cos(j * 0.785),
                                    cy + q * (22 + 6 * math.cos(j * 1.7 + i * 2)) * math.sin(j * 0.785),
                                )
                                for j in range(8)
                            ]
                        ),
                        stroke="#B8683E",
                        sw=1.8,
                        op=0.5,
                    )
            P(
                "M-10 560C80 500 60 420 130 380S300 360 330 300S460 240 470 120L470 180"
                "C440 290 380 300 350 350S200 420 160 440S120 560 60 640L-10 640Z",
                "#5C9AE8",
                0.75,
            )
            P(
                "".join(f"M{x} 0V640" for x in range(42, 452, 92)) + "".join(f"M0 {y}H452" for y in range(30, 640, 92)),
                stroke="#8A4A3A",
                sw=1.3,
                op=0.32,
            )
            P(
                "M24 250C60 200 40 120 120 110S230 30 300 40S420 60 426 90",
                stroke="#E8402E",
                sw=5,
                extra='stroke-dasharray="13 11"',
            )
            P(mp("M0 0L-12 -22C-16 -40 16 -40 12 -22Z", lambda u, v: (426 + u, 92 + v)), "#E8402E")
            s.ell(426, 64, 5)
            P("M14 240l20 20M34 240l-20 20", stroke="#E8402E", sw=6)
            for i in range(8):
                t = i * math.pi / 4
                q = 46 if i % 2 == 0 else 27
                P(
                    f"M392 470L{392 + q * math.sin(t):.0f} {470 - q * math.cos(t):.0f}"
                    f"L{392 + 10 * math.sin(t + 0.5):.0f} {470 - 10 * math.cos(t + 0.5):.0f}Z",
                    "#2F4AB8",
                )
                P(
                    f"M392 470L{392 + q * math.sin(t):.0f} {470 - q * math.cos(t):.0f}"
                    f"L{392 + 10 * math.sin(t - 0.5):.0f} {470 - 10 * math.cos(t - 0.5):.0f}Z",
                    "#FFF6E0",
                )
            s.ell(226, 240, 210, 230, s.rad([(0, "#FFF6E0", 0.8), (1, "#FFF6E0", 0)]))
        if k == "lantern-road":  # roofs on both sides, a line of lamps uphill
            s.ground("#160E38", "#5A1D4E", "#E8643A", "#FFC07A")
            s.spray(24, 2.6, "#FFE9B0", 0.8, (0, 0, 452, 180))
            s.halo(226, 330, 270, "#FFB04A", 0.6)
            for m in (1, -1):
                X = lambda x: x if m > 0 else 452 - x
                for x, y, w, c in ((118, 300, 46, "#5A2440"), (84, 240, 62, "#43193A"), (44, 170, 70, "#2E1230")):
                    P(f"M{X(x):g} 640V{y:g}H{X(-10):g}V640Z", c)
                    P(
                        f"M{X(x + 22):g} {y + 2:g}"
                        f"C{X(x + 4):g} {y - 6:g} {X(x - 20):g} {y - 22:g} {X(x - 34):g} {y - 50:g}"
                        f"L{X(-10):g} {y - 50:g}L{X(-10):g} {y + 12:g}"
                        f"C{X(x - 20):g} {y + 12:g} {X(x + 6):g} {y + 10:g} {X(x + 22):g} {y + 2:g}Z",
                        mix(c, "#FF8A4A", 0.28),
                    )
                    P(
                        f"M{X(x - 22):g} {y + 44:g}h0M{X(x - 22):g} {y + 92:g}h0M{X(x - 22):g} {y + 140:g}h0",
                        stroke="#FFD27A",
                        sw=13,
                        op=0.9,
                    )
            s.string([(-10, 60), (110, 120), (226, 136), (342, 120), (462, 60)], 9, 15)
            s.string([(-10, 10), (110, 44), (226, 56), (342, 44), (462, 10)], 7, 11)
        if k == "river-market":  # awning, water, boats
            s.ground("#0F3A52", "#2A8A92", "#9AD8B8", "#FFD79A")
            s.halo(226, 250, 250, "#FFF3C4", 0.55)
            P(
                "".join(f"M{int(r.uniform(-20, 430))} {y}q22 -9 44 0" for y in range(330, 600, 9)),
                stroke="#fff",
                sw=2.6,
                op=0.5,
            )
            for x, y, m, c in (
                (64, 350, 1, "#C8402E"),
                (398, 330, -1, "#2F4A8A"),
                (40, 520, 1, "#E8A03A"),
                (420, 490, -1, "#8A2A5A"),
            ):
                X = lambda u: x + m * u
                P(
                    f"M{X(-70):g} {y - 8:g}C{X(-30):g} {y + 6:g} {X(30):g} {y + 6:g} {X(74):g} {y - 16:g}"
                    f"L{X(52):g} {y + 24:g}C{X(20):g} {y + 34:g} {X(-20):g} {y + 34:g} {X(-54):g} {y + 22:g}Z",
                    c,
                )
                P(f"M{X(-6):g} {y:g}V{y - 70:g}L{X(46):g} {y - 8:g}Z", "#FFF3DC", 0.95)
                P(f"M{X(-6):g} {y + 2:g}V{y - 78:g}", stroke="#5A3020", sw=4)
            for i in range(-1, 9):
                x = i * 58 - 12
                c = ("#E8402E", "#FFF3DC")[i % 2]
                P(f"M{x} -10H{x + 58}V62C{x + 58} 88 {x} 88 {x} 62Z", c)
                P(f"M{x} 62C{x} 88 {x + 58} 88 {x + 58} 62", stroke=INK, sw=2, op=0.25)
            P("M-5 -5H457V26H-5Z", INK, 0.25)
        if k == "embers-and-silk":  # hanging silk, sparks that climb
            s.ground("#0C0714", "#2E0E22", "#8A2E1E")
            s.halo(226, 520, 300, "#FF7A2E", 0.6)
            for i, (x, w, c) in enumerate(
                (
                    (-30, 110, "#5A1428"),
                    (70, 80, "#3A0F24"),
                    (330, 90, "#4A1226"),
                    (400, 110, "#6A1A28"),
                    (150, 60, "#2A0C1E"),
                    (250, 70, "#2E0E20"),
                )
            ):
                d = (
                    f"M{x} -10C{x + 40} 160 {x - 36} 300 {x + 14} 470L{x + w + 10} 440"
                    f"C{x + w - 30} 300 {x + w + 44} 160 {x + w} -10Z"
                )
                P(d, s.lin([(0, mix(c, INK, 0.5)), (0.5, L(c, 0.06)), (1, mix(c, "#FF7A2E", 0.5))]))
                P(f"M{x + 14} 470Q{int(x + w * 0.6)} 476 {x + w + 10} 440", stroke="#FF8A3A", sw=10, op=0.3)
                P(f"M{x + 14} 470Q{int(x + w * 0.6)} 476 {x + w + 10} 440", stroke="#FFD08A", sw=3)
                P(
                    f"M{int(x + w * 0.4)} -10C{int(x + w * 0.4 + 40)} 160 {int(x + w * 0.4 - 36)} "
                    f"300 {int(x + w * 0.4 + 12)} 440",
                    stroke="#FFB08A",
                    sw=3,
                    op=0.16,
                )
            for n, w, c, o in ((40, 3.4, "#FFB04A", 0.9), (16, 6, "#FF7A2E", 0.8), (8, 13, "#FF6A2E", 0.28)):
                s.spray(n, w, c, o)
        if k == "rehearsal-room":  # mirror wall, barre, tape on the floor
            w0 = mix("#3A3670", a, 0.16)
            s.ground(mix(w0, "#FFFFFF", 0.10), mix(w0, "#FFFFFF", 0.30), mix(w0, b, 0.25))
            for i, x in enumerate((-60, 78, 216, 354)):
                R(
                    f'<rect x="{x}" y="44" width="130" height="392" '
                    f'fill="{s.lin([(0, mix("#BFD0F4", a, 0.18)), (1, mix("#6A78B8", b, 0.22))], 0, 0, 0.4, 1)}"/>'
                )
                P(f"M{x + 14} 436L{x + 74} 44H{x + 98}L{x + 38} 436Z", "#fff", 0.22)
                P(f"M{x + 52} 436L{x + 112} 44H{x + 119}L{x + 59} 436Z", "#fff", 0.16)
            R(f'<rect y="14" width="452" height="16" fill="{a}"/><rect y="30" width="452" height="5" fill="{b}"/>')
            P("M-5 330H457", stroke="#6A4A34", sw=11)
            P("M-5 327H457", stroke="#F2CE9A", sw=5)
            P("M60 330v24M392 330v24", stroke="#4A3A5A", sw=6)
            R(f'<rect y="436" width="452" height="200" fill="{s.lin([(0, "#C88A5A"), (1, "#7A4A44")])}"/>')
            P(
                "".join(f"M{int(226 + (x - 226) * 0.4)} 436L{x} 640" for x in range(-324, 800, 76)),
                stroke=INK,
                sw=1.8,
                op=0.28,
            )
            for x, y, c in ((58, 478, a), (398, 500, b), (30, 590, b), (420, 596, a)):
                P(f"M{x - 15} {y - 8}l30 16M{x + 13} {y - 8}l-26 17", stroke=c, sw=8)
            s.ell(226, 230, 220, 240, s.rad([(0, "#fff", 0.5), (1, "#fff", 0)]))

    def string(s, P, n, q):
        """Lanterns on a sagging line."""
        sp = spline(P, 12)
        s.path(f"M{rounded(sp[0])}" + smooth(P), stroke="#3A1420", sw=2.4)
        for i in range(n):
            x, y = sp[int((i + 0.5) / n * (len(sp) - 1))]
            y += q + 5
            s.halo(x, y, q * 2.6, "#FFB04A", 0.55)
            s.path(
                f"M{x - q * 0.45:.1f} {y - q:.1f}h{q * 0.9:.1f}"
                f"c{q * 0.75:.1f} {q * 0.5:.1f} {q * 0.75:.1f} {q * 1.5:.1f} 0 {q * 2:.1f}h-{q * 0.9:.1f}"
                f"c-{q * 0.75:.1f} -{q * 0.5:.1f} -{q * 0.75:.1f} -{q * 1.5:.1f} 0 -{q * 2:.1f}z",
                s.lin([(0, "#FF6A3D"), (0.5, "#FFE9A0"), (1, "#FF6A3D")]),
            )
            s.path(
                f"M{x - q * 0.4:.1f} {y - q:.1f}h{q * 0.8:.1f}M{x - q * 0.4:.1f} {y + q:.1f}h{q * 0.8:.1f}",
                stroke="#3A1420",
                sw=q * 0.22,
            )

    def grade(s):
        """Foreground: base shade for text, drifting light."""
        g = GROUP[s.p["group"]]
        sky = g["sky"][s.p.get("sky", 0)]
        k = s.p.get("scene")
        foot = {
            None: mix(sky[0], INK, 0.4),
            "first-light": "#2A2068",
            "midnight-parade": "#0D0E36",
            "snowfield-radio": "#16204E",
            "street-bloom": "#24093F",
            "juice-bar": "#1A0E44",
            "greenhouse-disco": "#161A48",
            "static-hearts": "#16061E",
            "stage-door": "#0D0920",
            "silver-matinee": "#101016",
            "paper-wings": "#1E1E64",
            "night-mail": "#0B1040",
            "map-makers": "#3A1A44",
            "lantern-road": "#1A0C2E",
            "river-market": "#2E1E50",
            "embers-and-silk": "#0C0612",
            "rehearsal-room": "#2A1C48",
        }[k]
        s.raw(
            '<rect y="470" width="452" height="166" '
            f'fill="{s.lin([(0, foot, 0), (1, foot, 0.66 if k != "river-market" else 0.56)])}"/>'
        )

    def sparks(s):
        c, n = {
            None: (GROUP[s.p["group"]]["a"], 10),
            "first-light": ("#FFE3B0", 6),
            "midnight-parade": ("#C9D2FF", 7),
            "snowfield-radio": ("#FFFFFF", 12),
            "street-bloom": ("#C6F24A", 5),
            "greenhouse-disco": ("#FFF3A0", 8),
            "static-hearts": ("#FF5D7D", 6),
            "stage-door": ("#FFE0A0", 4),
            "night-mail": ("#FFE9C4", 6),
            "lantern-road": ("#FFC94A", 12),
            "embers-and-silk": ("#FF9A3A", 20),
        }.get(s.p.get("scene"), ("", 0))
        o = ""
        for i in range(n):
            x, y, q = s.r.choice((s.r.uniform(8, 90), s.r.uniform(362, 444))), s.r.uniform(240, 620), s.r.uniform(2, 6)
            s.ell(x, y, q * 2.4, fill=s.rad([(0, c, 0.5), (1, c, 0)]))
            o += f"M{x:.1f} {y:.1f}h0"
        if o:
            s.path(o, stroke="#fff", sw=3.6, op=0.9)

    # ---- things in the hand
    def headset(s):
        if "headset" not in (s.p.get("prop") or "").split():
            return
        e = -1 if s.ta > 0 else 1
        x = e * 74 - s.ta * 10
        mx, my = s.P(e * 30, 62, 6)
        s.path(
            f"M{x + e * 6:.1f} 4C{x + e * 2:.1f} 40 {mx + e * 26:.1f} {my + 4:.1f} {mx:.1f} {my:.1f}",
            stroke=INK,
            sw=4,
        )
        s.path(
            f"M{x + e * 6:.1f} 4C{x + e * 2:.1f} 40 {mx + e * 26:.1f} {my + 4:.1f} {mx:.1f} {my:.1f}",
            stroke="#EDEFFF",
            sw=2,
        )
        s.ell(mx, my, 7, 5.4, INK)
        s.ell(mx - 1.5, my - 1.5, 3, 2, "#fff", 0.5)
        s.raw(f'<rect x="{x + e * 7 - 6.5:.1f}" y="-12" width="13" height="26" rx="6.5" fill="{s.p["cols"][2]}"/>')

    def fist(s, x, y, rot, e=1, k=1.2, item="", thumb=1):
        """A hand closed round a rod; the rod runs along the local y axis."""
        n = len(s.o)
        sk, sh = s.skin, s.glow
        s.g(f'transform="translate({x:g} {y:g}) rotate({rot:g}) scale({k * e:g} {k:g})"')
        s.path(
            "M -20 -20 C -31 -6 -31 20 -22 32 C -8 40 12 38 18 28 L 20 -18 C 8 -28 -10 -28 -20 -20 Z", mix(sk, sh, 0.8)
        )
        s.raw(item)
        if thumb:
            s.path("M -24 8 C -26 -8 -18 -24 -6 -31 C 0 -34 6 -28 2 -22 C -6 -14 -8 -2 -10 12 Z", sk)
        for i, w in enumerate((37, 39, 37, 32)):
            Y = -21 + i * 12.6
            s.raw(
                f'<rect x="-17" y="{Y:g}" width="{w:g}" height="13.4" rx="6.7" '
                f'fill="{s.lin([(0, sk), (0.6, mix(sk, sh, 0.25)), (1, sh)], 0, 0, 1, 0)}"/><path d="'
                f'M-10 {Y + 13:g}H{w - 20:g}" stroke="{s.crease}" stroke-width="1.6" stroke-linecap="round" '
                'opacity=".55"/>'
            )
        s.end()
        s.hands.append(range(n, len(s.o)))

    def forearm(s, x0, y0, x1, y1, w0, w1, rim=1):
        n = len(s.o)
        p = s.p
        bare = s.bare or p.get("roll")
        c = s.skin if bare else s.slv
        l = math.hypot(x1 - x0, y1 - y0)
        nx, ny = -(y1 - y0) / l, (x1 - x0) / l
        P = [
            (x0 + nx * w0, y0 + ny * w0),
            ((x0 * 0.6 + x1 * 0.4) + nx * w1 * 0.94, (y0 * 0.6 + y1 * 0.4) + ny * w1 * 0.94),
            (x1 + nx * w1, y1 + ny * w1),
        ]
        Q = [
            (x1 - nx * w1, y1 - ny * w1),
            ((x0 * 0.6 + x1 * 0.4) - nx * w1 * 0.94, (y0 * 0.6 + y1 * 0.4) - ny * w1 * 0.94),
            (x0 - nx * w0, y0 - ny * w0),
        ]
        d = f"M{xy(P[0])}" + smooth(P) + f"L{xy(Q[0])}" + smooth(Q) + "Z"
        s.path(d, INK, 0.28 if rim else 0.2, extra=f'transform="translate({9 if rim else 0} 7)"')
        s.path(
            d,
            s.lin(
                [
                    (0, mix(c, "#FFFFFF", 0.10)),
                    (0.45, c),
                    (1, mix(c, s.shade if bare else "#4A3E9A" if lum(c) > 0.62 else INK, 0.42)),
                ],
                0,
                0,
                1,
                0.3,
            ),
        )
        if rim:
            s.rim(d, 7, 0.9, 0.3)
        if p.get("print") and not bare:
            s.clip(d)
            if p["print"] != "route":
                s.pattern(p["print"], min(x0, x1) - 50, int(min(y0, y1)) - 10, max(x0, x1) + 50, 640)
            s.end()
            s.rim(d, 7, 0.9, 0.3)
        if p.get("roll") and not s.bare:
            q = lambda t, g: (
                x0 + (x1 - x0) * t + nx * g * (w0 + (w1 - w0) * t + 7),
                y0 + (y1 - y0) * t + ny * g * (w0 + (w1 - w0) * t + 7),
            )
            D = f"M{xy(q(0.62, 1))}L{xy(q(1.1, 1.1))}L{xy(q(1.1, -1.1))}L{xy(q(0.62, -1))}Z"
            s.path(D, s.slv)
            s.path(
                f"M{xy(q(0.62, 0.94))}L{xy(q(0.62, -0.94))}M{xy(q(0.72, 0.96))}L{xy(q(0.72, -0.96))}",
                stroke=mix(s.slv, "#FFFFFF", 0.3),
                sw=4,
            )
        if not bare:
            u = lambda t, g: (
                x0 + (x1 - x0) * t + nx * g * (w0 + (w1 - w0) * t * 1.6),
                y0 + (y1 - y0) * t + ny * g * (w0 + (w1 - w0) * t * 1.6),
            )
            ac = p["cols"][2]
            s.path(f"M{xy(u(0.10, 1))}L{xy(u(0.10, -1))}", stroke=ac, sw=4.5)
            s.clip(d)
            for t in (0.34, 0.52, 0.72):
                s.path(
                    f"M{xy(u(t, 1.2))}L{xy(u(t + 0.05, -0.1))}L{xy(u(t + 0.09, 1.2))}Z",
                    "#4A3E9A" if lum(c) > 0.62 else INK,
                    0.2,
                )
            s.end()
        s.hands.append(range(n, len(s.o)))

    def prop(s):
        k = s.p.get("prop")
        e = s.p.get("hand", -1)
        ac = s.p["cols"][2]
        if k == "mic":
            x, y = 226 + e * (76 if s.p.get("mouth") != "sing" else 62), 482 - (20 if s.p.get("mouth") == "sing" else 0)
            R = -e * 17
            it = (
                '<path d="M-7.5 -60H7.5L6 46H-6Z" '
                f'fill="{s.lin([(0, "#EEF0FF"), (0.4, "#A9AFD6"), (1, "#4A4E7A")], 0, 0, 1, 0)}"/>'
                f'<rect x="-8.5" y="-62" width="17" height="7" rx="2" fill="{ac}"/>'
                f'<circle cy="-75" r="16.5" fill="{s.lin([(0, "#C9CDEB"), (1, "#3A3D68")], 0, 0, 1, 1)}"/>'
                '<path d="M-14 -82C-6 -76 6 -76 14 -82M-16.4 -74C-6 -68 6 -68 16.4 -74M-13 -65'
                "C-5 -61 5 -61 13 -65M-6 -90C-10 -80 -10 -70 -6 -60M6 -90"
                'C10 -80 10 -70 6 -60" stroke="#fff" stroke-width="1.3" opacity=".38" fill="none"/>'
                '<circle cx="-5.5" cy="-81" r="4.6" fill="#fff" opacity=".55"/>'
            )
            s.forearm(x + e * 9, y + 34, x + e * 62, 660, 21, 37)
            s.fist(x, y, R, -e, 1.18, it)
        if k == "guitar":
            c = s.p.get("axe", ac)
            s.g(f'transform="translate({226 - e * -120:g} 610) scale({-e:g} 1) rotate(-27)"')
            s.path(
                "M -118 -34 L -20 -74 C 10 -84 26 -70 34 -52 L 92 -44 C 102 -42 104 -32 96 -26 L 62 0 "
                "L 84 34 C 90 44 82 54 70 52 L 20 44 C 4 78 -18 84 -40 74 L -124 30 Z",
                s.lin([(0, mix(c, "#FFFFFF", 0.30)), (0.5, c), (1, mix(c, INK, 0.5))]),
            )
            s.path("M -92 -24 L -14 -54 L 50 -34 L 34 0 L 46 34 L -12 28 L -36 54 L -96 22 Z", mix(c, INK, 0.55), 0.9)
            s.path("M -92 -24 L -14 -54 L 50 -34", stroke=ac, sw=2.4)
            s.raw(
                '<rect x="30" y="-8" width="270" height="17" rx="4" fill="#3A2434"/><path d="M296 -10L336 -17'
                f'L372 -4L340 16L296 11Z" fill="{c}"/>'
            )
            for i in range(13):
                s.raw(f'<rect x="{70 + i * 17.6:g}" y="-8" width="1.6" height="17" fill="#C9CDEB"/>')
            for i in range(3):
                s.raw(
                    f'<circle cx="{312 + i * 15:g}" cy="-21" r="4" fill="#E8EAF8"/>'
                    f'<rect x="{-44 + i * 28:g}" y="-26" width="12" height="52" rx="4" '
                    f'fill="{INK if i < 3 else c}"/>'
                )
            s.path("M -60 -3.5 L 350 -4 M -60 .5 L 350 0 M -60 4.5 L 350 4", stroke="#fff", sw=1, op=0.7)
            s.end()
            x, y = 226 + e * 120, 610
            ca, sa = math.cos(math.radians(27)), math.sin(math.radians(27))
            hx, hy = x - e * 222 * ca, y - 222 * sa
            s.forearm(hx - e * 6, hy + 32, hx - e * 22, 664, 21, 36)
            s.fist(hx, hy, -e * 63, e, 1.06)

    # ---- open hands: every finger is a round stroke over a slightly wider dark one
    HAND = {  # fingers from thumb to little finger: points, width; wrist at 0,0, fingers up
        "open": [
            ([(13, -14), (27, -26), (36, -42)], 11.5),
            ([(13, -38), (19, -60), (21, -76)], 10.6),
            ([(4, -42), (6, -68), (6, -86)], 10.8),
            ([(-6, -41), (-8, -64), (-10, -80)], 10.4),
            ([(-15, -35), (-21, -53), (-25, -66)], 9.2),
        ],
        "peace": [
            ([(-9, -36), (-8, -22)], 11),
            ([(-17, -31), (-14, -19)], 10),
            ([(12, -36), (20, -60), (26, -80)], 10.8),
            ([(3, -40), (-1, -66), (-4, -88)], 10.8),
            ([(15, -10), (6, -20), (-8, -22)], 11.5),
        ],
        "point": [
            ([(2, -38), (2, -23)], 11.4),
            ([(-8, -36), (-7, -22)], 11),
            ([(-17, -31), (-14, -19)], 10),
            ([(12, -36), (14, -62), (14, -84)], 11),
            ([(15, -8), (11, -22), (0, -26)], 11.5),
        ],
        "cup": [
            ([(-14, -32), (-17, -48), (-14, -62)], 9.6),
            ([(-6, -38), (-7, -58), (-3, -73)], 10.6),
            ([(4, -40), (4, -62), (8, -77)], 10.8),
            ([(14, -36), (15, -57), (18, -70)], 10.6),
        ],
        "flat": [
            ([(-15, -30), (-17, -48), (-16, -60)], 9.6),
            ([(-6, -38), (-7, -60), (-6, -74)], 10.6),
            ([(4, -40), (4, -64), (4, -78)], 10.8),
            ([(14, -36), (14, -58), (14, -70)], 10.6),
        ],
    }

    def hand(s, kind, x, y, rot=0, e=1, k=1.22):
        """e = 1: thumb on the right of the picture. Palm to the viewer except for cup and flat."""
        n = len(s.o)
        sk = s.skin
        mid = mix(sk, s.glow, 0.45)
        ed = s.crease
        s.g(f'transform="translate({x:g} {y:g}) rotate({rot:g}) scale({k * e:g} {k:g})"')
        back = kind in ("cup", "flat")
        if kind == "heart":  # thumb and forefinger crossed
            F = [
                ([(2, -38), (2, -23)], 11.4),
                ([(-8, -36), (-7, -22)], 11),
                ([(-17, -31), (-14, -19)], 10),
                ([(13, -32), (14, -52), (3, -68)], 11),
                ([(15, -8), (22, -30), (17, -50), (24, -66)], 11.2),
            ]
        else:
            F = s.HAND[kind]

        def fing(pts, w):
            d = f"M{xy(pts[0])}" + smooth(pts)
            s.path(d, stroke=ed, sw=w + 2.6)
            s.path(d, stroke=s.lin([(0, sk), (1, mix(sk, s.glow, 0.28))], 0, -90, 0, 0, True), sw=w)

        palm = (
            "M -13 12 C -16 0 -22 -10 -21 -26 C -21 -36 -16 -40 -8 -42 C 0 -44 12 -43 18 -37 "
            "C 21 -28 20 -14 14 -2 L 13 12 Z"
        )

        def pal():
            s.path(palm, ed, extra=f'stroke="{ed}" stroke-width="2.4"')
            s.path(palm, s.lin([(0, sk), (1, mid)], 0, -44, 0, 12, True))

        up = [f for f in F if min(q[1] for q in f[0]) < -50]
        low = [f for f in F if f not in up]
        if kind == "heart":
            up, low = up[:0], low + up
        if back:
            pal()
            for f in up:
                fing(*f)
            s.path("M -12 -30 C -8 -33 -4 -33 -1 -31 M 2 -33 C 6 -35 10 -34 13 -31", stroke=ed, sw=1.4, op=0.35)
        else:
            for f in up:
                fing(*f)
            pal()
            if kind == "open":
                s.path("M 12 -6 C 4 -12 2 -22 6 -32", stroke=ed, sw=1.6, op=0.4)
            for f in low:
                fing(*f)
        if back:
            for pts, w in up:
                a, b = pts[-1]
                s.ell(
                    a + (a - pts[-2][0]) * 0.1,
                    b - 0.5,
                    w * 0.30,
                    w * 0.36,
                    s.p.get("nail", mix(sk, "#FFFFFF", 0.5)),
                    0.9,
                )
        s.end()
        if kind == "heart":
            c = s.p["rim"][0]
            a = math.radians(rot)
            hx, hy = x + (k * e * 14) * math.cos(a) + 96 * k * math.sin(a), y + k * e * 14 * math.sin(
                a
            ) - 96 * k * math.cos(a)
            s.path(
                mp(
                    "M 0 9 C -13 0 -11 -10 -5 -9 C -2 -9 0 -6 0 -4 C 0 -6 2 -9 5 -9 C 11 -10 13 0 0 9 Z",
                    lambda u, v: (hx + u * 1.5, hy + v * 1.5),
                ),
                mix(c, "#FFFFFF", 0.15),
            )
        s.hands.append(range(n, len(s.o)))

    def raised(s, kind, x, y, rot=0, e=1, thumb=1, k=1.22, ex=None):
        """Forearm from the lower edge to a hand at x, y; e = side of the picture."""
        a = math.radians(rot)
        wx, wy = x - math.sin(a) * 6, y + math.cos(a) * 8
        ex = ex if ex is not None else x + e * 46 + math.sin(-a) * 60
        s.forearm(wx, wy, ex, 664, 18.5 if s.masc else 16.5, 37)
        s.hand(kind, x, y, rot, thumb, k)

    def item(s, k):
        """Things a fist can hold, drawn along the rod (local y axis, up = negative)."""
        ac = s.p["cols"][2]
        l, r = s.p["rim"]
        lt = mix(ac, "#FFFFFF", 0.5)
        if k == "glass":
            c = s.p.get("drink", l)
            return (
                '<path d="M-19 -66H19L13 40H-13Z" fill="#fff" opacity=".28"/><path d="M-17.5 -44H17.5L12.500 37'
                f'H-12.500Z" fill="{s.lin([(0, mix(c, "#FFFFFF", 0.5)), (1, c)])}"/><path d="M-8 -44L-18 -98'
                'L-34 -102" fill="none" stroke="#fff" stroke-width="5"/><path d="M-19 -66'
                'H19" stroke="#fff" stroke-width="2.500"/>'
                f'<circle cx="17" cy="-66" r="14" fill="{mix(c, "#FFD84A", 0.5)}"/>'
                '<circle cx="17" cy="-66" r="10.500" fill="#FFFBD6"/><path d="M17 -75V-57M9 -70L25 -62M9 -62'
                f'L25 -70" stroke="{mix(c, "#FFD84A", 0.5)}" stroke-width="2"/><path d="M-11 -38'
                'L-9 20" stroke="#fff" stroke-width="4" stroke-linecap="round" opacity=".7"/>'
            )
        if k == "letter":
            return (
                '<g transform="translate(2 -58) rotate(-14)"><path d="M-42 -28H42V28H-42Z" fill="#FFF6E6"/>'
                '<path d="M-42 -28L0 6L42 -28M-42 28L-12 -3M42 28L12 -3" fill="none" stroke="#D8'
                f'A878" stroke-width="2.400"/><circle cy="5" r="8.500" fill="{ac}"/></g>'
            )
        if k == "lamp":
            return (
                '<path d="M-3.500 -128H3.500V60H-3.500Z" fill="#6A3420"/><path d="M0 -126H46" stroke="#6'
                'A3420" stroke-width="6" stroke-linecap="round"/><path d="M44 -126'
                f'V-112" stroke="{ac}" stroke-width="2.400"/>'
                f'<circle cx="44" cy="-80" r="64" fill="{s.rad([(0, "#FFC94A", 0.55), (1, "#FF6A3D", 0)])}"/>'
                '<path d="M33 -110H55C78 -96 78 -64 55 -50H33'
                f'C10 -64 10 -96 33 -110Z" fill="{s.lin([(0, "#FF6A3D"), (0.5, "#FFE9A0"), (1, "#FF6A3D")])}"/>'
                '<path d="M44 -110V-50M38 -110C24 -96 24 -64 38 -50M50 -110'
                'C64 -96 64 -64 50 -50" fill="none" stroke="#B8401E" stroke-width="1.600" opacity=".6"/><path d="'
                'M32 -114H56V-108H32ZM32 -52H56V-46H32Z" fill="#3A1420"/><path d="M44 -46'
                f'V-28" stroke="{ac}" stroke-width="4"/>'
            )
        if k == "pen":
            return (
                '<path d="M-4.500 -54H4.500V52H-4.500Z" '
                f'fill="{s.lin([(0, mix(ac, "#FFFFFF", 0.3)), (1, ac)], 0, 0, 1, 0)}"/><path d="M-4.500 -54L0 -76'
                'L4.500 -54Z" fill="#FFE3C0"/><path d="M-1.600 -68L0 -77L1.600 -68Z" fill="#2A1F4A"/>'
            )
        if k == "map":
            return (
                '<path d="M-15 -84C-15 -92 15 -92 15 -84V74'
                'C15 82 -15 82 -15 74Z" '
                f'fill="{s.lin([(0, "#FFF0CC"), (0.5, "#F2D9A8"), (1, "#C8945A")], 0, 0, 1, 0)}"/>'
                '<ellipse cy="-84" rx="15" ry="6" fill="#FFF6E0"/><path d="M-7 -84C-4 -88 6 -87 6 -84'
                'C5 -82 -1 -82 -1 -84" fill="none" stroke="#B8804A" stroke-width="1.800"/><path d="M-15 -48H15'
                f'V-38H-15Z" fill="{ac}"/>'
            )
        if k == "fruit":
            return (
                '<circle cx="0" cy="-44" r="32" fill="%s"/><path d="M0 -74C4 -90 20 -94 32 -88'
                'C28 -76 14 -70 0 -74Z" fill="#4BA86A"/>'
                '<ellipse cx="-11" cy="-55" rx="8" ry="6" fill="#fff" opacity=".6"/>'
                % s.rad(
                    [
                        (0, "#FFC86A"),
                        (0.6, s.p.get("fruit", "#FF8A3A")),
                        (1, mix(s.p.get("fruit", "#FF8A3A"), "#8A1A3A", 0.45)),
                    ],
                    0.4,
                    0.35,
                    0.7,
                )
            )
        if k == "bottle":
            return (
                '<path d="M-13 -56C-13 -64 -8 -66 -8 -72H8C8 -66 13 -64 13 -56V44'
                f'H-13Z" fill="{s.lin([(0, mix(l, "#FFFFFF", 0.6), 0.95), (1, l, 0.85)])}"/><path d="M-9 -82H9V-71'
                f'H-9Z" fill="{ac}"/><path d="M-8 -52'
                'V30" stroke="#fff" stroke-width="3.600" stroke-linecap="round" opacity=".6"/>'
            )
        if k == "sticks":
            return (
                '<g fill="none" stroke-linecap="round"><path d="M-4 60L-16 -104" stroke="#8A5'
                'A34" stroke-width="9"/><path d="M4 60L22 -100" stroke="#8A5A34" stroke-width="9"/><path d="'
                'M-4 60L-16 -104M4 60L22 -100" stroke="#E8BC82" stroke-width="6"/></g>'
                '<circle cx="-16" cy="-106" r="7" fill="#F2D2A0"/><circle cx="22" cy="-102" r="7" fill="#F2D2'
                'A0"/>'
            )
        if k == "spoons":
            return (
                '<path d="M-5 50L-8 -54M6 50L12 -52" stroke="#B9BFE0" stroke-width="6" '
                'stroke-linecap="round"/><ellipse cx="-10" cy="-74" rx="13" ry="21" fill="%s" '
                'transform="rotate(-4 -10 -74)"/><ellipse cx="17" cy="-72" rx="13" ry="21" fill="%s" '
                'transform="rotate(8 17 -72)"/>' % ((s.lin([(0, "#FFFFFF"), (1, "#8A90BC")], 0, 0, 1, 1),) * 2)
            )
        if k == "flowers":
            o = (
                '<path d="M-14 40L-20 -30M0 40V-40M12 40L22 -30" stroke="#3FA86A" stroke-width="4"/><path d="'
                'M-26 -14L26 -14L13 34H-13Z" fill="#FFF3E0"/>'
            )
            for x, y, c in ((-26, -44, l), (24, -46, r), (-2, -62, ac), (-12, -30, "#FFFFFF"), (14, -28, ac)):
                o += (
                    '<path d="%s" stroke="%s" stroke-width="15" stroke-linecap="round"/>'
                    '<circle cx="%g" cy="%g" r="5.500" fill="#FFF3C4"/>'
                    % (
                        "".join(
                            f"M{x + 9 * math.cos(i * 1.2566):.1f} {y + 9 * math.sin(i * 1.2566):.1f}h0"
                            for i in range(5)
                        ),
                        c,
                        x,
                        y,
                    )
                )
            return o
        if k == "comb":
            return f'<path d="M-6 -70H6V50H-6Z" fill="{ac}"/>'
        return ""

    def basket(s, e):
        """A full basket in both hands, at the lower edge."""
        s.g('transform="translate(0 -14)"')
        x = 226 + e * 8
        ac = s.p["cols"][2]
        F = (("#FF8A3A", "#E8402E", "#FFC94A"), ("#C6E24A", "#FF8A3A", "#B02A5A"))[len(s.p.get("who", s.p["id"])) % 2]
        for i, (dx, y, q) in enumerate(
            (
                (-92, 560, 25),
                (-50, 546, 28),
                (-4, 540, 30),
                (44, 546, 28),
                (88, 560, 25),
                (-72, 584, 24),
                (-26, 574, 27),
                (24, 574, 27),
                (70, 584, 24),
            )
        ):
            c = F[i % 3]
            s.ell(
                x + dx,
                y,
                q,
                fill=s.rad([(0, mix(c, "#FFFFFF", 0.45)), (0.55, c), (1, mix(c, "#6A1030", 0.4))], 0.38, 0.3, 0.75),
            )
            s.path(f"M{x + dx:g} {y - q + 3:g}q4 -12 16 -12q-3 12 -16 12z", "#4BA86A")
        for m in (-1, 1):
            s.forearm(x + m * 122, 604, x + m * 214, 668, 18, 34)
        d = f"M {x - 126:g} 584 C {x - 60:g} 602 {x + 60:g} 602 {x + 126:g} 584 L {x + 108:g} 660 L {x - 108:g} 660 Z"
        s.path(d, s.lin([(0, "#D89A56"), (1, "#8A5230")]))
        s.clip(d)
        s.path(
            "".join(f"M{x - 120:g} {y:g}q60 18 120 18t120 -18" for y in range(606, 660, 15)),
            stroke="#5A3020",
            sw=3,
            op=0.5,
        )
        s.path("".join(f"M{x - 112 + i * 16:g} 590v70" for i in range(15)), stroke="#FFE0A8", sw=5, op=0.28)
        s.end()
        s.path(f"M {x - 128:g} 584 C {x - 60:g} 602 {x + 60:g} 602 {x + 128:g} 584", stroke="#F0BE7A", sw=10)
        for m in (-1, 1):
            X = x + m * 102
            s.path(
                f"M{X + m * 34:g} 600C{X + m * 34:g} 566 {X - m * 10:g} 566 {X - m * 26:g} 588L{X - m * 18:g} 612Z",
                s.skin,
            )
            for i in range(4):
                d = f"M{X + m * (21 - i * 13.4):.1f} {584 + i * 1.8 - (i in (1, 2)) * 2:.1f}l{-m * 3} 21"
                s.path(d, stroke=mix(s.skin, s.crease, 0.75), sw=15.6)
                s.path(d, stroke=s.lin([(0, s.skin), (1, mix(s.skin, s.glow, 0.5))], 0, 570, 0, 620, True), sw=13.4)
        s.end()

    def crossed(s, e=1):
        """Arms crossed: far forearm first, its hand under the other arm, near hand on the sleeve."""
        N = f'transform="translate(226 411) rotate({s.p.get("lean", 0):g} 0 240) scale(1.2)"'
        w = s.sw * 1.2
        W = 31 if s.masc else 26
        Y = 530
        c = s.skin if s.bare else s.slv
        dk = mix(c, s.shade if s.bare else "#4A3E9A" if lum(c) > 0.62 else INK, 0.40)
        el = lambda x, y: s.ell(x, y, W + 7, fill=mix(c, "#FFFFFF", 0.09) if x < 226 else dk)
        el(226 + e * (w + 6), Y + 74)
        s.forearm(226 - e * (w - 30), Y + 14, 226 + e * (w + 6), Y + 74, W - 5, W + 7, 0)
        if not s.bare:
            s.g(N)
            d = s.arm(-e, 6)
            s.clip(s.M(f"M {s.sw - 26:g} -40 L {s.sw + 70:g} -40 L {s.sw + 70:g} 210 L {s.sw - 34:g} 210 Z", -e))
            s.path(d, s.fab(s.slv))
            s.end()
            s.rim(d, 6, 0.9, 0.35, -e)
            s.end()
        el(226 - e * (w + 4), Y + 78)
        s.forearm(226 + e * (w - 98), Y + 14, 226 - e * (w + 4), Y + 78, W - 7, W + 7, 0)
        s.hand("flat", 226 + e * (w - 102), Y + 14, e * 80, e, 1.14)

    def pose(s):
        """p['pose'] = words: hand signs and things to hold; side = p['hand'] (-1 left, 1 right of the picture)."""
        p = s.p
        e = p.get("hand", -1)
        for k in p.get("pose", "").split():
            dx, dy = p.get("hd", (0, 0))
            if k == "peace":
                s.raised("peace", 226 + e * (140 + dx), 452 + dy, e * 10, e, -e)
            if k == "wave":
                s.raised("open", 226 + e * (146 + dx), 446 + dy, e * 14, e, -e)
            if k == "point":
                s.raised("point", 226 + e * (138 + dx), 452 + dy, e * 6, e, -e)
            if k == "aim":
                s.raised("point", 226 + e * (118 + dx), 506 + dy, e * 58, e, -e, ex=226 + e * 60)
            if k == "thumb":
                x, y = 226 + e * (134 + dx), 476 + dy
                s.forearm(x + e * 8, y + 34, x + e * 44, 664, 21, 37)
                d = "M-9 -8C-12 -24 -10 -40 -5 -57"
                s.fist(
                    x,
                    y,
                    e * 6,
                    -e,
                    1.16,
                    f'<path d="{d}" fill="none" stroke="{s.crease}" stroke-width="19"/>'
                    f'<path d="{d}" fill="none" stroke="{s.skin}" stroke-width="16.5"/>',
                    0,
                )
            if k == "heart":
                s.raised("heart", 226 + e * (126 + dx), 486 + dy, -e * 4, e, -e)
            if k == "ear":
                s.raised("cup", 226 + e * (126 + dx), 300 + dy, -e * 14, e, 1 if e < 0 else -1, 1.16, 226 + e * 206)
            if k == "salute":
                s.raised("flat", 226 + e * (142 + dx), 226 + dy, -e * 46, e, 1 if e < 0 else -1, 1.12, 226 + e * 214)
            if k == "crossed":
                s.crossed(e)
            if k == "basket":
                s.basket(e)
            if k in ("glass", "letter", "lamp", "pen", "map", "fruit", "bottle", "sticks", "spoons", "flowers"):
                x, y = 226 + e * (132 + dx), 486 + dy
                R = e * dict(glass=6, lamp=2, map=14, fruit=0, flowers=8).get(k, 12)
                s.forearm(x + e * 8, y + 34, x + e * 44, 664, 21, 37)
                it = s.item(k)
                if k == "lamp":
                    it = f'<g transform="scale(-1 1)">{it}</g>'
                s.fist(x, y, R, -e, 1.14, it)


HEX = re.compile(r"#[0-9A-Fa-f]{6}\b|#[0-9A-Fa-f]{3}\b")


def silver(m):
    t = lum(m[0])
    return mix("#0B0A12", "#FAFAFE", t * t * (3 - 2 * t) * 0.35 + t * 0.65)


class Portrait(Scene):
    def __init__(s, p):
        p = dict(p)
        p.setdefault("rim", GROUP[p["group"]]["rim"])
        if set(p.get("hat", "").split()) & {
            "straw",
            "fedora",
            "docker",
            "beanie",
            "postcap",
            "shako",
            "cap",
            "beret",
            "bucket",
        } and p.get("front") in ("sleek", "quiff", "hitop", "mohawk", "spiky"):
            p["front"] = "under"
        super().__init__(p)
        s.ta = math.radians(p.get("turn", 0))
        s.na = math.radians(p.get("nod", 0))
        s.skin = SKIN[p["skin"]]
        s.dark = p["skin"] in ("brown", "deep", "ebony")
        s.shade = mix(s.skin, "#4A1650" if s.dark else "#A83A78", 0.34 if s.dark else 0.31)
        s.deep = mix(s.skin, "#3A0E35", 0.62)
        s.shade2 = mix(s.skin, "#4E1450", 0.55)
        s.glow, s.crease = (
            (s.shade, s.shade2) if s.dark else (mix(s.skin, "#D0603C", 0.30), mix(s.skin, "#7A2C34", 0.50))
        )  # hands are warmer than the shade of a face, or pale ones look blue
        s.f = p["face"]
        s.bands = []
        s.hands = []
        o = p["outfit"]
        nk = p.get("neck")
        s.cl = []
        s.bare = (
            o in ("halter", "vest", "tube", "tank", "gown", "tee", "apron", "crop")
            or (o == "silk" and nk in ("halter", "tube"))
            or (o == "overall" and bool(p.get("cut")))
        )
        s.cutw = o in ("off", "tube", "halter", "gown", "tank") or (o == "silk" and nk in ("off", "halter", "tube"))
        s.slv = p["cols"][
            1 if o in ("harness", "overall", "carto", "cape") or (o == "sweat" and p.get("raglan")) else 0
        ]
        s.masc = p.get("m", 0)
        s.lip = (
            ("#B8525E" if s.masc else "#D3122E")
            if p.get("film")
            else p.get("lip") or mix(s.skin, "#C22A4F", 0.32 if s.masc else 0.60)
        )
        s.hair = p["hair"]
        s.sw = p.get("sw", 152 if s.masc else 138)

    def draw(s, backdrop=True):
        p = s.p
        s.tones()
        T = (
            f'transform="translate({226 + p.get("hx", 0):g} {240 + p.get("hy", 0) + (97 - s.f.length) * 0.75:g}) '
            f'rotate({p.get("tilt", 0):g} 0 104) scale({exact((1.24 * k for k in s.f.size))})"'
        )
        N = f'transform="translate(226 411) rotate({p.get("lean", 0):g} 0 240) scale(1.2)"'
        if backdrop:
            s.backdrop()
            s.sparks()
        z = p.get("zoom", 1)
        s.g(
            f'transform="translate({226 * (1 - z) + p.get("ox", 0):g} {250 * (1 - z) + p.get("oy", 0):g}) scale({z:g})"'
        )
        s.g(T)
        s.back()
        s.end()
        s.g(N)
        s.skin_body()
        s.outfit()
        s.neckwear()
        s.end()
        s.g(T)
        s.face()
        s.front()
        s.headset()
        s.end()
        s.breath()
        s.prop()
        s.pose()
        s.end()
        if backdrop:
            s.grade()
        if p.get("film"):
            s.o, s.defs = [
                [x if i in keep else HEX.sub(silver, x) for i, x in enumerate(L)]
                for L, keep in zip((s.o, s.defs), s.red)
            ]
        return s

    def breath(s):
        if not s.p.get("breath"):
            return
        x, y = 226 + 1.24 * s.P(0, 66)[0], 322
        e = 1 if s.ta > 0 else -1
        for dx, dy, q, o in (
            (34, 2, 7, 0.6),
            (52, -2, 11, 0.6),
            (76, -10, 16, 0.55),
            (104, -24, 21, 0.5),
            (130, -46, 24, 0.4),
            (146, -76, 19, 0.26),
        ):
            s.ell(x + e * dx, y + dy, q * 1.4, q, s.rad([(0, "#fff", o), (0.5, "#fff", o * 0.7), (1, "#fff", 0)]))

    def svg(s, w=W, h=H):
        return (
            '<svg xmlns="http://www.w3.org/2000/svg" stroke-linecap="round" stroke-linejoin="round" '
            f'width="{w}" height="{h}" viewBox="0 0 {W} {H}"><defs>{"".join(s.defs)}'
            f'</defs>{"".join(s.o)}</svg>'
        )


# ----------------------------------------------------------------- the cast
A = dict
CAST = [  # the order is the order on the sheet: never move an entry, append new ones
    # Aurora Nine
    A(
        id="ilsabet",
        name="Ilsabet",
        group="aurora",
        sky=0,
        skin="light",
        hair="#2B1F3D",
        tips="#A04FE0",
        front="curtain",
        back="long",
        drape=2,
        wave=9,
        turn=11,
        tilt=-5,
        lean=-2,
        bturn=0.5,
        drop=5,
        iris="#4E78E0",
        shadow="#B06BFF",
        mouth="soft",
        outfit="bomber",
        cols=("#2B2F7A", "#EDE9FF", "#35D0FF"),
        prop="mic",
        hand=-1,
        zoom=1.02,
    ),
    A(
        id="norrin",
        name="Norriven",
        group="aurora",
        sky=1,
        m=1,
        skin="porcelain",
        hair="#C6D2EC",
        front="fall",
        back="shag",
        side=1,
        turn=-12,
        tilt=4,
        lean=2,
        bturn=-0.5,
        drop=-6,
        iris="#5FA8D8",
        mouth="cool",
        brow="#7C86A8",
        earring="bar",
        outfit="stage",
        cols=("#22306E", "#E8EAF8", "#8FE3FF"),
        prop="headset",
        sw=146,
        zoom=1.04,
        gaze=(-1.5, 0),
    ),
    A(
        id="vessaly",
        name="Vessaly",
        group="aurora",
        sky=2,
        skin="brown",
        hair="#241A2E",
        front="none",
        back="pony",
        side=1,
        turn=-10,
        tilt=3,
        bturn=-0.6,
        drop=5,
        iris="#6A4426",
        shadow="#4BE3C0",
        lip="#B03A5A",
        mouth="sing",
        earring="hoop",
        outfit="tube",
        cols=("#1F6F8C", "#EDE9FF", "#4BE3C0"),
        neckwear="choker",
        prop="mic",
        hand=-1,
        ox=-8,
    ),
    A(
        id="toma",
        name="Tomavir",
        group="aurora",
        sky=0,
        m=1,
        skin="tan",
        hair="#3A2430",
        front="curly",
        back="short",
        turn=10,
        tilt=-4,
        bturn=0.4,
        iris="#5A3A24",
        mouth="grin",
        outfit="puffer",
        cols=("#6A4FE0", "#1C2050", "#35D0FF"),
        neckwear="phones",
        sw=160,
        zoom=1.05,
        oy=6,
    ),
    A(
        id="ysenne",
        name="Ysenne",
        group="aurora",
        sky=1,
        skin="porcelain",
        hair="#F4E2C6",
        tips="#FF9AD0",
        tipy=150,
        front="swept",
        back="bob",
        len=1.25,
        side=1,
        turn=-8,
        tilt=5,
        bturn=-0.4,
        iris="#8A6FD8",
        shadow="#FF9AD0",
        mouth="smile",
        brow="#B89A70",
        hat="phones",
        outfit="hoodie",
        cols=("#FF7AB0", "#ffffff", "#8FE3FF"),
        zoom=1.04,
    ),
    # Neon Orchard
    A(
        id="pomelline",
        name="Pomelline",
        group="orchard",
        sky=0,
        skin="honey",
        hair="#FF6FA8",
        tips="#FFC0D8",
        front="wispy",
        back="buns",
        turn=8,
        tilt=-6,
        bturn=0.5,
        drop=4,
        iris="#8A4A70",
        mouth="smirk",
        wink=1,
        marks="star",
        brow="#A8406E",
        outfit="moto",
        cols=("#5B3FB0", "#F5F3FF", "#C6F24A"),
        neckwear="choker",
        oy=10,
    ),
    A(
        id="quillon",
        name="Quillon",
        group="orchard",
        sky=1,
        m=1,
        skin="light",
        hair="#4FA85A",
        front="spiky",
        back="mullet",
        turn=-9,
        tilt=4,
        bturn=-0.5,
        iris="#6E8A3A",
        mouth="smile",
        brow="#2F6A3A",
        marks="freckles",
        outfit="vest",
        cols=("#3F2A8A", "#F4EFD8", "#FF4F9A"),
        sw=142,
        prop="guitar",
        hand=-1,
        axe="#FF4F9A",
        ox=6,
    ),
    A(
        id="marisol",
        name="Marizelle",
        group="orchard",
        sky=2,
        skin="tan",
        hair="#3A1E22",
        tips="#E8632E",
        tipy=200,
        front="swept",
        back="long",
        wave=14,
        drape=2,
        side=1,
        turn=12,
        tilt=-4,
        bturn=0.5,
        iris="#7A4E22",
        shadow="#FF8A5A",
        lip="#D83A4A",
        mouth="soft",
        hat="flower",
        outfit="tube",
        cols=("#E63E86", "#222222", "#FFD84A"),
        zoom=1.05,
    ),
    A(
        id="dex",
        name="Dexwyn",
        group="orchard",
        sky=0,
        m=1,
        skin="ebony",
        hair="#1E1420",
        front="hitop",
        back="none",
        turn=9,
        tilt=-3,
        bturn=0.4,
        iris="#5A3520",
        mouth="grin",
        glasses="round",
        outfit="track",
        cols=("#2F8A5A", "#F5F3FF", "#C6F24A"),
        zoom=1.0,
        oy=16,
    ),
    A(
        id="clemary",
        name="Clemary",
        group="orchard",
        sky=1,
        skin="light",
        hair="#E9A03A",
        front="blunt",
        back="bob",
        turn=-10,
        tilt=5,
        bturn=-0.5,
        iris="#3E9E6E",
        shadow="#FF7A5A",
        mouth="open",
        brow="#9A5F22",
        hat="clips",
        outfit="off",
        cols=("#FF5F93", "#ffffff", "#C6F24A"),
        neckwear="choker",
        prop="mic",
        hand=1,
    ),
    # Velvet Static
    A(
        id="saffira",
        name="Saffirene",
        group="velvet",
        sky=0,
        skin="porcelain",
        hair="#1C1630",
        front="hime",
        back="long",
        turn=-9,
        tilt=3,
        bturn=-0.5,
        iris="#9A3A5A",
        shadow="#B01E4A",
        lip="#C01E3E",
        mouth="cool",
        outfit="moto",
        cols=("#26202F", "#C21F4E", "#FF5D7D"),
        neckwear="choker",
        zoom=1.05,
        gaze=(1.5, 0),
    ),
    A(
        id="rook",
        name="Rookard",
        group="velvet",
        sky=1,
        m=1,
        skin="peach",
        hair="#2A1E2E",
        front="quiff",
        back="short",
        turn=11,
        tilt=-4,
        bturn=0.5,
        slit=1,
        iris="#6A6A80",
        mouth="smirk",
        beard="stubble",
        earring="stud",
        marks="plaster",
        outfit="moto",
        cols=("#5A1230", "#18141F", "#F5F3FF"),
        neckwear="chain",
        prop="guitar",
        hand=-1,
        axe="#F5F3FF",
        oy=6,
    ),
    A(
        id="oriah",
        name="Oriandra",
        group="velvet",
        sky=2,
        skin="deep",
        hair="#2A1A24",
        front="afro",
        back="afro",
        turn=8,
        tilt=-4,
        bturn=0.4,
        drop=4,
        iris="#7A4A2A",
        shadow="#FFC94A",
        lip="#C0324E",
        mouth="open",
        earring="hoop",
        outfit="halter",
        cols=("#8A1238", "#222222", "#FFC94A"),
        prop="mic",
        hand=1,
        oy=8,
    ),
    A(
        id="lucan",
        name="Lucanto",
        group="velvet",
        sky=0,
        m=1,
        skin="light",
        hair="#7A1C34",
        front="swept",
        back="short",
        side=-1,
        turn=-11,
        tilt=4,
        bturn=-0.5,
        drop=-5,
        beard="mous",
        iris="#4A5A78",
        mouth="soft",
        brow="#4A1424",
        outfit="blazer",
        shirt=1,
        cols=("#1E1A2E", "#F2F0FF", "#FF5D7D"),
        zoom=1.04,
    ),
    # Paper Comet
    A(
        id="wrenna",
        name="Wrennalie",
        group="comet",
        sky=0,
        skin="peach",
        hair="#B8452F",
        front="curtain",
        back="braid",
        side=1,
        turn=9,
        tilt=-4,
        bturn=0.4,
        iris="#4E8A6E",
        mouth="smile",
        marks="freckles",
        brow="#7A2E1E",
        hat="beret",
        hatc="#2F4AB8",
        outfit="shirt",
        cols=("#FFE3B8", "#2F4AB8", "#FF9A4A"),
        neckwear="scarf",
        neck="crew",
        oy=10,
    ),
    A(
        id="bastian",
        name="Bastivar",
        group="aurora",
        sky=2,
        m=1,
        skin="brown",
        hair="#241620",
        front="buzz",
        back="none",
        turn=-10,
        tilt=3,
        bturn=-0.5,
        iris="#5A3A24",
        mouth="smile",
        beard="full",
        earring="stud",
        outfit="bomber",
        cols=("#E6E9F8", "#3A2A8A", "#35D0FF"),
        neckwear="chain",
        sw=160,
        zoom=1.06,
    ),
    A(
        id="kitsel",
        name="Kitselune",
        group="comet",
        sky=2,
        skin="light",
        hair="#8A6FE0",
        tips="#FFB8C8",
        tipy=140,
        front="wispy",
        back="bob",
        len=1.3,
        turn=-7,
        tilt=6,
        bturn=-0.3,
        iris="#C87A3A",
        shadow="#FFB08A",
        mouth="open",
        brow="#4A3A8A",
        hat="bucket",
        hatc="#FF8A4A",
        outfit="hoodie",
        cols=("#F5EBDD", "#222222", "#5C8BFF"),
        zoom=1.02,
        oy=6,
    ),
    A(
        id="emeric",
        name="Emeriq",
        group="comet",
        sky=0,
        m=1,
        skin="honey",
        hair="#4A3226",
        front="curtain",
        back="shag",
        turn=12,
        tilt=-4,
        bturn=0.5,
        iris="#6A5A2A",
        mouth="soft",
        beard="stubble",
        glasses="square",
        framec="#2A2F6A",
        hat="beanie",
        hatc="#FF9A5A",
        outfit="wrap",
        cols=("#3F55C8", "#1C2350", "#FFD9A0"),
        zoom=1.04,
        oy=6,
    ),
    A(
        id="solenne",
        name="Soleneva",
        group="aurora",
        sky=1,
        skin="deep",
        hair="#2E1C22",
        front="none",
        back="locs",
        turn=-9,
        tilt=5,
        bturn=-0.4,
        iris="#6A4426",
        lip="#C2485A",
        mouth="sing",
        closed=1,
        shadow="#FFC94A",
        hat="band",
        hatc="#FFC94A",
        outfit="off",
        cols=("#F2F0FF", "#222222", "#8C6BFF"),
        prop="mic",
        hand=-1,
    ),
    # Thirteen Lanterns
    A(
        id="hanae",
        name="Hanselka",
        group="lantern",
        sky=0,
        skin="porcelain",
        hair="#241A34",
        front="swept",
        back="topknot",
        side=-1,
        turn=-11,
        tilt=4,
        bturn=-0.5,
        iris="#8A5A2A",
        shadow="#FF6A3D",
        lip="#D0302E",
        mouth="soft",
        hat="flower",
        earring="drop",
        outfit="wrap",
        cols=("#B8322E", "#2A1430", "#FFC94A"),
        zoom=1.02,
        oy=12,
    ),
    A(
        id="jorund",
        name="Jorundey",
        group="lantern",
        sky=1,
        m=1,
        skin="light",
        hair="#C8924A",
        front="slick",
        back="topknot",
        turn=10,
        tilt=-3,
        bturn=0.5,
        iris="#3F8A8A",
        mouth="soft",
        brow="#8A5A2A",
        beard="full",
        mous=1,
        sw=162,
        outfit="harness",
        cols=("#7A3A1E", "#1F4A52", "#FFC94A"),
        oy=12,
    ),
    A(
        id="tamsa",
        name="Tamsaya",
        group="lantern",
        sky=2,
        skin="tan",
        hair="#2A1820",
        front="wispy",
        back="puffs",
        turn=8,
        tilt=-5,
        bturn=0.4,
        iris="#6A4022",
        mouth="open",
        marks="gems",
        earring="hoop",
        shadow="#FFC94A",
        outfit="vest",
        cols=("#1F7A7A", "#FFE9C4", "#FF6A3D"),
        prop="headset",
        oy=12,
    ),
    A(
        id="odalric",
        name="Odalrique",
        group="lantern",
        sky=0,
        m=1,
        skin="ebony",
        hair="#E8E2F2",
        front="twists",
        back="none",
        turn=-9,
        tilt=4,
        bturn=-0.5,
        drop=-5,
        iris="#C88A2A",
        mouth="smirk",
        brow="#6A5A70",
        marks="stripe",
        outfit="blazer",
        cols=("#6A1F3A", "#1A1024", "#FFC94A"),
        neckwear="chain",
        zoom=1.06,
    ),
    A(
        id="fenrisa",
        name="Fenrisa",
        group="lantern",
        sky=1,
        skin="honey",
        hair="#A8322E",
        front="swept",
        back="long",
        wave=10,
        drape=1,
        dside=-1,
        side=1,
        turn=10,
        tilt=-4,
        bturn=0.5,
        iris="#4A8A6A",
        lip="#C83A3E",
        mouth="smirk",
        marks="mole",
        outfit="stage",
        cols=("#3A1F5A", "#222222", "#FFC94A"),
        zoom=1.02,
    ),
    # joined later: below the first 24 on the sheet
    A(
        id="mirovane",
        name="Mirovane",
        group="lantern",
        sky=1,
        skin="tan",
        hair="#D9D3E4",
        front="swept",
        back="lownape",
        side=-1,
        turn=-10,
        tilt=4,
        bturn=-0.4,
        drop=4,
        iris="#5A7A6A",
        shadow="#C87A4A",
        lip="#A83A4E",
        mouth="hum",
        closed=2,
        brow="#8A8096",
        hat="crownbraid",
        earring="drop",
        outfit="mantle",
        cols=("#2F6A6E", "#8A2A3E", "#FFC94A"),
        zoom=1.02,
        oy=10,
    ),
    A(
        id="dagolin",
        name="Dagolin",
        group="lantern",
        sky=2,
        m=1,
        skin="honey",
        hair="#2A1A2A",
        front="mohawk",
        back="none",
        turn=9,
        tilt=-5,
        bturn=0.4,
        slit=-1,
        iris="#3F7A5A",
        mouth="grin",
        earring="hoop",
        outfit="tank",
        cols=("#1E6A72", "#FFE9C4", "#FF9A3D"),
        neckwear="chain",
        sw=158,
        oy=14,
    ),
    A(
        id="yulienka",
        name="Yulienka",
        group="lantern",
        sky=0,
        skin="porcelain",
        hair="#B98A5A",
        front="blunt",
        back="braids",
        turn=9,
        tilt=-5,
        bturn=0.4,
        iris="#4E7AA8",
        shadow="#FF9A7A",
        mouth="smile",
        marks="freckles",
        brow="#8A5F3A",
        glasses="round",
        framec="#B8322E",
        outfit="overall",
        cols=("#3A5A9A", "#FFF0DC", "#FF6A3D"),
        print="stripe",
        pc=("#F2B8A0", "#F2B8A0", "#fff"),
        oy=6,
    ),
    A(
        id="perrowan",
        name="Perrowan",
        group="lantern",
        sky=1,
        m=1,
        skin="peach",
        hair="#5A4A4A",
        tips="#A89A98",
        front="curtain",
        back="shag",
        side=1,
        turn=-11,
        tilt=7,
        lean=3,
        bturn=-0.5,
        drop=-6,
        iris="#4A6A8A",
        mouth="smile",
        beard="goatee",
        mous=1,
        brow="#6A5A58",
        hat="straw",
        hatc="#E8C07A",
        outfit="shirt",
        cols=("#F4E6CC", "#8A2A2E", "#C8402E"),
        zoom=1.0,
        oy=12,
    ),
    A(
        id="ottavelle",
        name="Ottavelle",
        group="lantern",
        sky=2,
        skin="brown",
        hair="#5A1E30",
        tips="#C8503A",
        tipy=140,
        front="curly",
        back="cloud",
        turn=8,
        tilt=-5,
        bturn=0.3,
        sw=152,
        iris="#6A3E1E",
        shadow="#FF6A3D",
        lip="#D03A4A",
        mouth="open",
        earring="drop",
        outfit="off",
        cols=("#F2A72E", "#222222", "#FF5A3A"),
        zoom=0.98,
        oy=16,
    ),
    A(
        id="sandorel",
        name="Sandorel",
        group="lantern",
        sky=0,
        m=1,
        skin="tan",
        hair="#E4E0E8",
        front="slick",
        back="none",
        turn=10,
        tilt=-3,
        bturn=0.4,
        iris="#3A6A7A",
        mouth="smile",
        beard="long",
        brow="#D8D2DE",
        hat="docker",
        hatc="#C8402E",
        outfit="knit",
        cols=("#1F4A6E", "#FFE9C4", "#FFB04A"),
        sw=160,
        oy=12,
    ),
    A(
        id="ismarelle",
        name="Ismarelle",
        group="lantern",
        sky=1,
        skin="deep",
        hair="#2A1826",
        front="none",
        back="none",
        turn=-9,
        tilt=5,
        bturn=-0.4,
        iris="#8A5A2A",
        shadow="#3FD0C0",
        lip="#8A2A4A",
        mouth="smirk",
        earring="hoop",
        hat="headwrap",
        hatc="#E85A2E",
        marks="gems",
        outfit="halter",
        cols=("#5A2A8A", "#222222", "#FFC94A"),
        pose="spoons",
        hand=1,
        oy=14,
    ),
    A(
        id="wilmarek",
        name="Wilmarek",
        group="lantern",
        sheen="#6AA8E0",
        sky=2,
        m=1,
        skin="light",
        hair="#1E2440",
        tips="#3F8AA8",
        tipy=260,
        front="wispy",
        back="lowtail",
        side=1,
        turn=-8,
        tilt=5,
        bturn=-0.4,
        iris="#4A7AA8",
        mouth="soft",
        marks="mole2",
        outfit="robe",
        cols=("#3F8A8A", "#2A1430", "#FFE0A0"),
        sw=140,
        zoom=1.02,
        oy=6,
    ),
]
for _p in CAST:
    _p["face"] = FACES[_p["id"]]
# ----------------------------------------------------------------- themes: the same person, another day
THEMES = dict(
    aurora=("first-light", "midnight-parade", "snowfield-radio"),
    orchard=("street-bloom", "juice-bar", "greenhouse-disco"),
    velvet=("static-hearts", "stage-door", "silver-matinee"),
    comet=("paper-wings", "night-mail", "map-makers"),
    lantern=("lantern-road", "river-market", "embers-and-silk"),
)
for _k in THEMES:
    THEMES[_k] += ("rehearsal-room",)
# what everybody wears in a theme, unless LOOK says otherwise
RULE = {
    "first-light": A(outfit="coat", collar="fur", breath=1),
    "midnight-parade": A(outfit="stage"),
    "snowfield-radio": A(outfit="knit", neckwear="bigscarf", hat="phones", hatc="#EDEFFF"),
    "street-bloom": A(outfit="moto", print="paint", pc=("#C6F24A", "#FF4F9A", "#35D0FF")),
    "juice-bar": A(outfit="apron", pose="glass"),
    "greenhouse-disco": A(outfit="gown", print="sequin"),
    "static-hearts": A(outfit="moto", neckwear="choker", marks="heart"),
    "stage-door": A(outfit="coat", collar="lapel", epau=1, glasses="dark"),
    "silver-matinee": A(outfit="gown", film=1, neckwear="pearls"),
    "paper-wings": A(outfit="cape"),
    "night-mail": A(outfit="postal", hat="postcap"),
    "map-makers": A(outfit="carto", marks="ink"),
    "lantern-road": A(outfit="robe"),
    "river-market": A(outfit="shirt", roll=1),
    "embers-and-silk": A(outfit="silk"),
    "rehearsal-room": A(outfit="sweat"),
}
# artist: three themes, then the rehearsal; mir=1 looks the other way
LOOK = dict(
    ilsabet=[
        A(cols=("#F6F3FF", "#5A6FD8", "#8FE3FF"), mouth="sing", prop="mic", hand=1, mir=1),
        A(cols=("#3A2A8A", "#E8ECFF", "#D8E0FF"), hat="shako", hatc="#3A2A8A", mouth="smile", pose="salute", hand=1),
        A(cols=("#D8447A", "#FFE9D6", "#FFD84A"), scarfc="#FFE3C8", pose="ear", hand=1, mouth="soft", closed=1),
        A(cols=("#7A6AE8", "#EDE9FF", "#FFC0E0"), back="pony", drape=0, mouth="grin", pose="peace", hand=-1, mir=1),
    ],
    norrin=[
        A(collar="lapel", cols=("#EEF1FF", "#22306E", "#8FE3FF"), mouth="soft", mir=1),
        A(cols=("#1A1440", "#E8EAF8", "#DDE6FF"), prop="headset", mouth="open", pose="point", hand=1),
        A(outfit="puffer", cols=("#3A5AE0", "#14204A", "#8FE3FF"), scarfc="#E8ECFF", mouth="cool", mir=1),
        A(
            outfit="hoodie",
            cols=("#5A5490", "#222222", "#8FE3FF"),
            hat="docker",
            hatc="#7A6AF0",
            mouth="smirk",
            pose="crossed",
            hand=1,
        ),
    ],
    vessaly=[
        A(cols=("#FFF4E6", "#1F7A8C", "#4BE3C0"), mouth="smile", mir=1, pose="wave", hand=-1),
        A(cols=("#0F4F66", "#E8ECFF", "#E4ECFF"), closed=2, mouth="sing", prop="mic", hand=-1),
        A(cols=("#F2A93A", "#7A2A5A", "#FFF3DC"), hat="muffs", hatc="#E85A7A", scarfc="#E85A7A", mouth="grin", mir=1),
        A(outfit="tank", cols=("#F4F2FF", "#222222", "#2FA58C"), mouth="soft", pose="bottle", hand=-1, motif="wing"),
    ],
    toma=[
        A(
            outfit="puffer",
            cols=("#F4F6FF", "#3A4FC8", "#8FE3FF"),
            neckwear="",
            mouth="open",
            pose="wave",
            hand=1,
            mir=1,
        ),
        A(cols=("#6A2496", "#E8ECFF", "#E4E8FF"), mouth="grin", pose="point", hand=-1),
        A(cols=("#2F8A6A", "#FFF3DC", "#FFD84A"), scarfc="#FF7A4A", wink=1, mouth="smile", pose="ear", hand=-1, mir=1),
        A(
            outfit="tee",
            cols=("#FF8A4A", "#ffffff", "#FFF3C4"),
            neckwear="",
            mouth="open",
            closed=1,
            pose="peace",
            hand=1,
            motif="bolt",
        ),
    ],
    ysenne=[
        A(
            cols=("#FFF0F6", "#FF9AC4", "#B06BFF"),
            hat="muffs",
            hatc="#FFC0DC",
            mouth="smile",
            pose="heart",
            hand=1,
            mir=1,
        ),
        A(cols=("#C8387A", "#E8ECFF", "#F0E8FF"), hat="shako", hatc="#F4F2FF", mouth="open"),
        A(
            cols=("#5A4FD0", "#FFD0E4", "#FFFFFF"),
            scarfc="#FF9AC4",
            closed=1,
            mouth="smile",
            pose="ear",
            hand=-1,
            mir=1,
        ),
        A(cols=("#F4F2FF", "#8A6FD8", "#FF7AB0"), raglan=1, hat="clips", mouth="soft", pose="sticks", hand=1),
    ],
    bastian=[
        A(
            collar="lapel",
            cols=("#F2EEE6", "#6A2A5A", "#35D0FF"),
            mouth="grin",
            pose="crossed",
            hand=-1,
            neckwear="",
            mir=1,
        ),
        A(cols=("#7A1838", "#E8ECFF", "#E8ECFF"), mouth="open", prop="mic", hand=1, neckwear=""),
        A(
            outfit="puffer",
            cols=("#F28A2E", "#2A1F5A", "#FFE9C4"),
            hat="docker phones",
            hatc="#2A3A7A",
            scarfc="#3FB8A8",
            closed=1,
            mouth="open",
            mir=1,
        ),
        A(
            outfit="sweat",
            zip=1,
            cols=("#4A56B0", "#ffffff", "#FFC94A"),
            neckwear="",
            mouth="smile",
            pose="thumb",
            hand=1,
        ),
    ],
    solenne=[
        A(
            collar="lapel",
            cols=("#FBF6EE", "#C8503A", "#FFC94A"),
            hat="band",
            hatc="#C8503A",
            mouth="smile",
            closed=0,
            mir=1,
        ),
        A(cols=("#F0EEFF", "#222222", "#8C7AE8"), hat="", closed=0, mouth="soft", pose="wave", hand=1),
        A(cols=("#E8643A", "#FFE9C4", "#FFFFFF"), scarfc="#FFD27A", closed=2, mouth="sing", prop="mic", hand=1, mir=1),
        A(
            outfit="tee",
            cols=("#FFD05A", "#ffffff", "#C8503A"),
            hat="kerchief",
            hatc="#5A3AA8",
            closed=0,
            mouth="grin",
            pose="heart",
            hand=-1,
            motif="heart",
        ),
    ],
    pomelline=[
        A(
            cols=("#3F2A9A", "#F5F3FF", "#C6F24A"),
            neckwear="choker",
            pose="flowers",
            hand=1,
            mouth="smile",
            wink=-1,
            mir=1,
        ),
        A(cols=("#FFF1F8", "#4A2A9A", "#C6F24A"), drink="#C6F24A", hand=-1, mouth="open", wink=0),
        A(
            outfit="halter",
            cols=("#2A6AD8", "#222222", "#FFD84A"),
            pc=("#8FE3FF", "#FF8AC0"),
            glasses="cat",
            wink=0,
            mouth="grin",
            pose="peace",
            hand=1,
            mir=1,
        ),
        A(
            outfit="sweat",
            raglan=1,
            cols=("#F4F2FF", "#5BB86A", "#FF4F9A"),
            wink=1,
            mouth="smirk",
            pose="thumb",
            hand=-1,
            motif="star",
        ),
    ],
    quillon=[
        A(
            outfit="bomber",
            pc=("#FF4F9A", "#FFD84A", "#35D0FF"),
            cols=("#F2EEFF", "#5A2A9A", "#FF4F9A"),
            prop="guitar",
            axe="#FFD84A",
            mouth="open",
            mir=1,
        ),
        A(cols=("#FFE9F4", "#2A6A8A", "#FFD84A"), hat="visor", hatc="#2A6A8A", drink="#FF7AB0", hand=1, mouth="smile"),
        A(
            outfit="blazer",
            cols=("#7A2AB8", "#1C1030", "#FFD84A"),
            pc=("#FF8AE0", "#8FE3FF"),
            mouth="grin",
            wink=-1,
            pose="point",
            hand=1,
            mir=1,
        ),
        A(
            outfit="hoodie",
            cols=("#F2A03A", "#222222", "#5A2A9A"),
            closed=1,
            mouth="smile",
            pose="peace",
            hand=-1,
            prop="",
        ),
    ],
    marisol=[
        A(
            pc=("#FFD84A", "#FF4F9A", "#8C6BFF"),
            cols=("#F6F0FF", "#E63E86", "#FF8A4A"),
            hat="blossoms",
            bloom=("#FFD84A", "#FF7AB0"),
            mouth="grin",
            mir=1,
        ),
        A(cols=("#FFF3D0", "#1F7A7A", "#FFD84A"), hat="flower", drink="#FF8A3A", hand=1, mouth="smile"),
        A(
            cols=("#F2B02E", "#222222", "#FFF3C4"),
            pc=("#FFFFFF", "#FF8A4A"),
            hat="flower",
            closed=1,
            mouth="open",
            pose="wave",
            hand=-1,
            mir=1,
        ),
        A(
            outfit="crop",
            cols=("#FF6F8A", "#ffffff", "#FFE3A0"),
            hat="",
            back="pony",
            drape=0,
            mouth="soft",
            pose="bottle",
            hand=1,
        ),
    ],
    dex=[
        A(
            outfit="track",
            pc=("#35D0FF", "#C6F24A", "#FF4F9A"),
            cols=("#F4F2FF", "#FF4F9A", "#5A2A9A"),
            mouth="open",
            pose="point",
            hand=1,
            mir=1,
        ),
        A(cols=("#FFD84A", "#3A1F7A", "#C6F24A"), neckwear="bow", drink="#35D0FF", hand=-1, mouth="grin"),
        A(
            outfit="tux",
            cols=("#E83E86", "#F5F3FF", "#2A1450"),
            pc=("#FFD0E8", "#FFD84A"),
            closed=1,
            mouth="grin",
            pose="thumb",
            hand=1,
            mir=1,
        ),
        A(cols=("#5A6AE0", "#F5F3FF", "#C6F24A"), mouth="smirk", pose="crossed", hand=-1, motif="bolt"),
    ],
    clemary=[
        A(
            outfit="overall",
            cols=("#4A5AC8", "#FFF6F0", "#FF4F9A"),
            print="petal",
            pc=("#FF4F9A", "#FF9A3A"),
            hat="blossoms",
            bloom=("#FF4F9A", "#C6F24A"),
            mouth="smile",
            mir=1,
            neckwear="",
        ),
        A(
            cols=("#FFFFFF", "#E8503A", "#FFD84A"),
            hat="visor",
            hatc="#E8503A",
            drink="#FF9A2E",
            hand=-1,
            mouth="open",
            neckwear="",
            prop="",
        ),
        A(
            outfit="off",
            cols=("#1F9A8A", "#222222", "#FFE34A"),
            pc=("#FFE34A", "#BFFFF0"),
            hat="lemon",
            mouth="sing",
            closed=2,
            prop="mic",
            hand=1,
            mir=1,
        ),
        A(
            outfit="hoodie",
            cols=("#8A5AD8", "#222222", "#FFD0A0"),
            hat="clips",
            neckwear="",
            prop="",
            mouth="grin",
            pose="fruit",
            fruit="#FF9A2E",
            hand=1,
        ),
    ],
    saffira=[
        A(cols=("#17131F", "#2A1020", "#FF3D5E"), mouth="smirk", pose="crossed", hand=1, mir=1),
        A(cols=("#5A2A6A", "#17131F", "#FF5D7D"), glasses="dark", mouth="cool", neckwear="choker"),
        A(cols=("#2A2A34", "#222222", "#F0F0F6"), one=1, hat="feather", hatc="#1A1A22", closed=2, mouth="soft", mir=1),
        A(
            outfit="tank",
            cols=("#1E1A2A", "#222222", "#FF5D7D"),
            neckwear="choker",
            mouth="soft",
            prop="mic",
            hand=-1,
            motif="bolt",
        ),
    ],
    rook=[
        A(
            cols=("#1A1620", "#8A1230", "#FF3D5E"),
            neckwear="chain",
            marks="scar",
            prop="guitar",
            axe="#C21F3E",
            mouth="open",
            mir=1,
        ),
        A(cols=("#8A6A4A", "#1A1620", "#E8D0A8"), marks="", neckwear="", mouth="smirk", prop=""),
        A(outfit="tux", cols=("#1C1C24", "#F4F4FA", "#2A2A34"), neckwear="", marks="", prop="", mouth="cool", mir=1),
        A(
            outfit="tee",
            cols=("#D8D4E4", "#222222", "#B01E4A"),
            marks="plaster",
            neckwear="",
            mouth="smile",
            prop="",
            pose="sticks",
            hand=1,
            motif="bolt",
        ),
    ],
    oriah=[
        A(cols=("#8A1230", "#17131F", "#FFC94A"), mouth="sing", prop="mic", hand=-1, neckwear="", mir=1),
        A(cols=("#E8DCC8", "#8A1238", "#FFC94A"), mouth="grin", pose="wave", hand=1, prop=""),
        A(cols=("#E8E8F0", "#222222", "#FFFFFF"), hat="feather", hatc="#FFFFFF", mouth="smile", prop="", mir=1),
        A(
            outfit="crop",
            cols=("#FF7A6A", "#ffffff", "#FFE3A0"),
            hat="kerchief",
            hatc="#3A2A7A",
            mouth="open",
            prop="",
            pose="heart",
            hand=-1,
        ),
    ],
    lucan=[
        A(
            outfit="blazer",
            shirt=1,
            cols=("#17131F", "#C21F3E", "#17131F"),
            neckwear="",
            mouth="smirk",
            pose="aim",
            hand=1,
            mir=1,
        ),
        A(cols=("#2A3450", "#F2F0FF", "#FF5D7D"), hat="fedora", hatc="#2A3450", mouth="soft"),
        A(
            outfit="tux",
            cols=("#E4E4EE", "#F8F8FC", "#1A1A22"),
            neckwear="",
            front="finger",
            mouth="smile",
            pose="flowers",
            hand=1,
            mir=1,
        ),
        A(
            outfit="blazer",
            shirt=0,
            cols=("#6A6488", "#F2F0FF", "#FF5D7D"),
            mouth="open",
            closed=1,
            pose="point",
            hand=-1,
        ),
    ],
    wrenna=[
        A(cols=("#FFF6E6", "#2F4AB8", "#FFB27A"), neckwear="", hat="", mouth="smile", mir=1),
        A(cols=("#2F4AB8", "#FFF3DC", "#FF9A4A"), hatc="#2F4AB8", neckwear="", pose="letter", hand=1, mouth="grin"),
        A(
            cols=("#2A6A6A", "#FFF6E6", "#FF7A4A"),
            marks="freckles ink",
            neckwear="",
            hat="pencil",
            mouth="soft",
            pose="pen",
            hand=-1,
            mir=1,
        ),
        A(
            outfit="overall",
            cols=("#E8643A", "#E8ECFF", "#FFE3A0"),
            print="stripe",
            pc=("#7A9AF0", "#fff", "#fff"),
            neckwear="",
            hat="",
            mouth="open",
            pose="wave",
            hand=1,
        ),
    ],
    kitsel=[
        A(cols=("#FFD0DC", "#5A3AA8", "#8FB0FF"), hat="", mouth="grin", pose="peace", hand=1, mir=1),
        A(cols=("#C8402E", "#FFF3DC", "#FFD27A"), hatc="#C8402E", mouth="open", pose="letter", hand=-1, wink=1),
        A(
            cols=("#5A3AA8", "#FFF6E6", "#FF8A4A"),
            hat="goggles",
            hatc="#5A3AA8",
            pose="map",
            hand=1,
            mouth="smile",
            mir=1,
        ),
        A(
            outfit="sweat",
            raglan=1,
            cols=("#FFF3E0", "#FF8A4A", "#5C6BFF"),
            hat="bucket",
            hatc="#5C6BFF",
            marks="plaster",
            closed=1,
            mouth="open",
            motif="heart",
        ),
    ],
    emeric=[
        A(cols=("#BFD8FF", "#22307A", "#FFB27A"), hat="", mouth="smile", mir=1),
        A(cols=("#2A6A5A", "#FFF3DC", "#FFC07A"), hatc="#2A6A5A", mouth="soft", pose="letter", hand=-1),
        A(cols=("#22307A", "#F6E3C0", "#E8503A"), marks="ink", hat="", mouth="smirk", pose="map", hand=-1, mir=1),
        A(
            outfit="hoodie",
            cols=("#E8D8C0", "#222222", "#3F55C8"),
            hat="beanie",
            hatc="#3F55C8",
            mouth="grin",
            pose="crossed",
            hand=1,
        ),
    ],
    hanae=[
        A(outfit="mantle", cols=("#B8242A", "#E8A83A", "#FFE9B0"), pose="lamp", hand=1, mouth="soft", mir=1),
        A(cols=("#3A6A9A", "#FFF0DC", "#FFC94A"), hat="kerchief", hatc="#C8302A", mouth="smile", pose="basket"),
        A(cols=("#1A1026", "#4A1430", "#FF8A3A"), neck="high", hat="flower", mouth="smile", mir=1),
        A(cols=("#F4ECF8", "#C8302A", "#C8302A"), raglan=1, hat="", mouth="grin", motif="note"),
    ],
    jorund=[
        A(
            cols=("#A82A20", "#3A1420", "#FFC94A"),
            print="flame",
            pc=("#FFB04A", "#FF7A2E"),
            mouth="smile",
            pose="sticks",
            hand=-1,
            mir=1,
        ),
        A(outfit="overall", cut=1, cols=("#2A5A6A", "#E8843A", "#FFE3A0"), mouth="grin", pose="crossed", hand=1),
        A(cols=("#16202A", "#1F3A40", "#FF9A3A"), neck="high", mouth="cool", mir=1),
        A(
            outfit="tee",
            cols=("#5A7A5A", "#ffffff", "#FFE9C4"),
            mouth="open",
            closed=1,
            pose="sticks",
            hand=1,
            motif="note",
        ),
    ],
    tamsa=[
        A(outfit="mantle", cols=("#E8A02E", "#B82A22", "#FFE9B0"), mouth="smile", pose="point", hand=1, mir=1, prop=""),
        A(
            outfit="apron",
            cols=("#FFE3B0", "#2A8A7A", "#FF6A3D"),
            mouth="open",
            pose="fruit",
            fruit="#E8402E",
            hand=-1,
            prop="",
        ),
        A(neck="tube", cols=("#241030", "#5A1A2A", "#FFB04A"), mouth="soft", closed=0, prop="", mir=1),
        A(outfit="tank", cols=("#FF7A4A", "#222222", "#FFF3C4"), mouth="grin", pose="thumb", hand=1, prop="headset"),
    ],
    odalric=[
        A(
            outfit="wrap",
            cols=("#7A1626", "#2A1020", "#FFC94A"),
            print="wave",
            pc=("#E8A03A", "#E8A03A", "#fff"),
            neckwear="",
            mouth="soft",
            closed=0,
            pose="lamp",
            hand=-1,
            mir=1,
        ),
        A(cols=("#F2E6D0", "#5A2A3A", "#FF8A3A"), neckwear="kerchief", mouth="grin"),
        A(
            outfit="blazer",
            cols=("#140E1E", "#4A1226", "#FF8A3A"),
            neckwear="chain",
            mouth="smirk",
            pose="point",
            hand=1,
            mir=1,
        ),
        A(zip=1, cols=("#C87A2A", "#ffffff", "#FFF3DC"), neckwear="", mouth="open", marks="", prop="mic", hand=-1),
    ],
    fenrisa=[
        A(cols=("#B8242A", "#222222", "#FFD27A"), hat="shako", hatc="#7A1626", mouth="smile", outfit="stage", mir=1),
        A(
            outfit="vest",
            cols=("#5A3A8A", "#FFF0DC", "#FFC94A"),
            hat="straw",
            hatc="#F0CC88",
            mouth="open",
            pose="wave",
            hand=1,
        ),
        A(neck="off", cols=("#1A1A30", "#4A1A3A", "#FF7A2E"), mouth="sing", closed=2, prop="mic", hand=-1, mir=1),
        A(
            cols=("#3F8A7A", "#E8ECFF", "#FFE9C4"),
            back="pony",
            drape=0,
            mouth="smirk",
            pose="crossed",
            hand=-1,
            motif="star",
        ),
    ],
    mirovane=[
        A(outfit="robe", cols=("#E8B04A", "#7A1626", "#B8242A"), mouth="smile", closed=0, mir=1),
        A(
            outfit="shirt",
            cols=("#7AA8B8", "#8A2A3E", "#FFE9C4"),
            hat="straw",
            hatc="#D8B070",
            closed=0,
            mouth="soft",
            pose="basket",
        ),
        A(neck="high", cols=("#201430", "#5A1E3A", "#FFB04A"), closed=2, mouth="sing", prop="mic", hand=1, mir=1),
        A(
            outfit="knit",
            cols=("#C8708A", "#F4ECF8", "#FFE3A0"),
            closed=0,
            glasses="half",
            framec="#8A5A3A",
            mouth="smile",
        ),
    ],
    dagolin=[
        A(
            outfit="vest",
            cols=("#C8302A", "#FFD27A", "#FFE9B0"),
            neckwear="",
            mouth="open",
            pose="peace",
            hand=-1,
            mir=1,
        ),
        A(
            outfit="tee",
            cols=("#FFF0DC", "#222222", "#1E6A72"),
            neckwear="kerchief",
            mouth="smile",
            pose="fruit",
            fruit="#C6D83A",
            hand=1,
            print="stripe",
            pc=("#3F8AA8", "#fff", "#fff"),
            motif="",
        ),
        A(neck="v", cols=("#0E1E26", "#1F3A3A", "#FF9A3A"), neckwear="", mouth="smirk", wink=1, mir=1),
        A(
            cols=("#3A3A5E", "#FF9A3D", "#FF9A3D"),
            raglan=1,
            outfit="sweat",
            neckwear="",
            mouth="grin",
            closed=1,
            pose="wave",
            hand=1,
            motif="wing",
        ),
    ],
    yulienka=[
        A(outfit="mantle", cols=("#F6E4C4", "#C8302A", "#FFC94A"), print="", mouth="soft", mir=1),
        A(
            outfit="apron",
            cols=("#F2A0A0", "#FFF6E6", "#C8302A"),
            print="dots",
            pc=("#FFFFFF", "#fff", "#fff"),
            hat="kerchief",
            hatc="#3A5A9A",
            mouth="open",
            pose="flowers",
            hand=-1,
        ),
        A(
            neck="v",
            cols=("#2A1636", "#6A2040", "#FFB04A"),
            print="",
            closed=0,
            mouth="smile",
            glasses="round",
            pose="heart",
            hand=1,
            mir=1,
        ),
        A(outfit="hoodie", cols=("#8FB8E8", "#222222", "#FFF6E6"), print="", hat="pencil", mouth="grin", closed=1),
    ],
    perrowan=[
        A(outfit="robe", cols=("#8A1E26", "#F2DEB0", "#E8A83A"), hat="", mouth="smile", pose="lamp", hand=1, mir=1),
        A(outfit="shirt", cols=("#FFF3DC", "#2A6A7A", "#E8503A"), mouth="grin", pose="basket"),
        A(neck="v", cols=("#1E1420", "#4A2A26", "#FFA04A"), hat="", mouth="soft", mir=1),
        A(
            outfit="sweat",
            zip=1,
            cols=("#6A8A9A", "#ffffff", "#FFD27A"),
            hat="",
            closed=1,
            mouth="open",
            pose="thumb",
            hand=-1,
        ),
    ],
    ottavelle=[
        A(
            outfit="wrap",
            cols=("#E8503A", "#7A1626", "#FFE08A"),
            print="petal",
            pc=("#FFD05A", "#FFE9C4"),
            mouth="grin",
            pose="wave",
            hand=1,
            mir=1,
        ),
        A(
            outfit="apron",
            cols=("#7A3AA8", "#FFD05A", "#E8402E"),
            hat="kerchief",
            hatc="#FFD05A",
            mouth="open",
            pose="fruit",
            fruit="#F2603A",
            hand=-1,
        ),
        A(neck="off", cols=("#2A0E24", "#7A1A30", "#FFC04A"), mouth="sing", closed=2, prop="mic", hand=1, mir=1),
        A(
            cols=("#FF8AB0", "#ffffff", "#FFF3C4"),
            hat="band",
            hatc="#FFF3C4",
            mouth="smile",
            pose="peace",
            hand=-1,
            motif="heart",
        ),
    ],
    sandorel=[
        A(outfit="robe", cols=("#6A1420", "#E8C88A", "#F2B03A"), hat="", mouth="soft", pose="lamp", hand=-1, mir=1),
        A(
            outfit="shirt",
            cols=("#3A5A8A", "#C8402E", "#FFE9C4"),
            print="stripe",
            pc=("#F4F2FF", "#fff", "#fff"),
            hat="docker",
            hatc="#2A3A5A",
            mouth="open",
        ),
        A(neck="high", cols=("#141A2A", "#2A2A40", "#FF8A3A"), hat="", mouth="cool", mir=1),
        A(
            outfit="hoodie",
            cols=("#8A3A4A", "#222222", "#FFE9C4"),
            hat="docker",
            hatc="#F2B04A",
            mouth="grin",
            prop="mic",
            hand=1,
        ),
    ],
    ismarelle=[
        A(
            outfit="wrap",
            cols=("#5A1420", "#E8A03A", "#FFC94A"),
            hat="headwrap",
            hatc="#F2A82E",
            mouth="open",
            pose="point",
            hand=1,
            mir=1,
        ),
        A(
            outfit="apron",
            cols=("#F2603A", "#2A2A5A", "#FFD05A"),
            hat="headwrap",
            hatc="#3FB8A8",
            mouth="smile",
            pose="spoons",
            hand=-1,
        ),
        A(
            neck="halter",
            cols=("#1A0E2A", "#5A1A40", "#FF9A3A"),
            hat="headwrap",
            hatc="#3A1440",
            mouth="cool",
            closed=0,
            pose="",
            mir=1,
        ),
        A(
            outfit="tee",
            cols=("#5A5AD0", "#ffffff", "#FFD05A"),
            hat="headwrap",
            hatc="#E83E6A",
            mouth="grin",
            pose="crossed",
            hand=1,
            motif="note",
        ),
    ],
    wilmarek=[
        A(outfit="wrap", cols=("#E8C05A", "#8A1E26", "#C8302A"), mouth="hum", closed=0, pose="lamp", hand=-1, mir=1),
        A(outfit="vest", cols=("#8A4A2A", "#E8F0F4", "#FFB04A"), mouth="smile", hat="straw", hatc="#E8D0A0"),
        A(neck="v", cols=("#10142A", "#2A2450", "#FF8A4A"), mouth="soft", closed=2, mir=1),
        A(cols=("#9AD0C8", "#ffffff", "#2A4A7A"), mouth="grin", pose="peace", hand=1, motif="wing"),
    ],
)
SIGNATURE = (
    "prop",
    "pose",
    "hat",
    "hatc",
    "neckwear",
    "print",
    "pc",
    "neck",
    "shirt",
    "closed",
    "wink",
    "oy",
    "ox",
    "hand",
)


def dressed(i, theme):
    """The artist i (id, or entry of CAST) as on the cards of one theme."""
    p = next(c for c in CAST if c["id"] == i) if isinstance(i, str) else i
    n = THEMES[p["group"]].index(theme)
    q = {k: v for k, v in p.items() if k not in SIGNATURE}
    o = LOOK[p["id"]][n]
    q.update(RULE[theme])
    if n < 3 and "marks" in RULE[theme] and p.get("marks") and "marks" not in o:
        q["marks"] = p["marks"] + " " + RULE[theme]["marks"]
    q.update(o)
    q.update(scene=theme, sky=n % 3, who=p["id"])
    if o.get("mir"):
        for k in ("turn", "tilt", "lean", "bturn", "drop"):
            if k in q:
                q[k] = -q[k]
        if "gaze" in q:
            q["gaze"] = (-q["gaze"][0], q["gaze"][1])
    if q.get("hat") in ("", None):
        q.pop("hat", None)
    if "shako" in q.get("hat", ""):
        q["zoom"] = 0.95
        q["oy"] = 32
        return q
    tall = (
        set(q.get("hat", "").split()) & {"shako", "postcap", "straw", "headwrap", "fedora", "feather"}
        or p["back"] in ("topknot", "buns", "puffs", "afro", "cloud")
        or p["front"] in ("hitop", "mohawk", "quiff")
    )
    q["oy"] = 14 if tall else 6
    q["zoom"] = min(q.get("zoom", 1), 1.02) if tall else q.get("zoom", 1.02)
    return q


# ----------------------------------------------------------------- wide backdrops, one a group: 1136 x 640
class Wide(Scene):
    """The home of a group without people; quiet in the middle, so that panels and artists can stand there."""

    def __init__(s, g):
        super().__init__(dict(id="w" + g, group=g, rim=GROUP[g]["rim"], cols=("#fff", "#fff", GROUP[g]["a"])))

    def hills(s, pts, c, op=1, smoothly=True):
        s.path(
            f"M-20 660L{exact(pts[0])}"
            + (smooth(pts) if smoothly else "".join(f"L{exact(q)}" for q in pts[1:]))
            + "L1156 660Z",
            c,
            op,
        )

    def draw(s):
        k = s.p["group"]
        g = GROUP[k]
        a, b = g["a"], g["b"]
        P = s.path
        R = s.raw
        r = s.r
        L = lambda c, t: mix(c, "#FFFFFF", t)
        box = (0, 0, 1136, 640)
        G = lambda *c: R(
            f'<rect width="1136" height="640" fill="{s.lin([(i / (len(c) - 1), q) for i, q in enumerate(c)])}"/>'
        )
        if k == "aurora":
            G("#070C2E", "#1B2272", "#2A6FA8", "#8FD0E0")
            s.spray(90, 2.4, op=0.8, box=(0, 0, 1136, 330))
            s.spray(22, 4.6, op=0.9, box=(0, 0, 1136, 260))
            for i, (y, h, c, op) in enumerate(((230, 230, b, 0.6), (330, 290, a, 0.62), (390, 210, "#35D0FF", 0.5))):
                Q = [
                    (x, y + 42 * math.sin(x / 150 + i * 1.9) + 20 * math.sin(x / 61 + i)) for x in range(-40, 1240, 80)
                ]
                d = (
                    f"M{xy(Q[0])}"
                    + smooth(Q)
                    + f"L{Q[-1][0]:g} {Q[-1][1] - h:g}"
                    + smooth([(x, q - h) for x, q in Q][::-1])
                    + "Z"
                )
                P(d, s.lin([(0, c, 0), (0.6, c, 0.25), (0.93, c, 0.85), (1, L(c, 0.5), 0.95)]), op)
                s.clip(d)
                P(
                    "".join(f"M{int(r.uniform(0, 1136))} {y - h}V{y + 60}" for j in range(34)),
                    stroke=s.lin([(0, "#fff", 0), (1, "#fff", 1)], 0, y - h, 0, y + 60, True),
                    sw=7,
                    op=0.16,
                )
                s.end()
            N = [(150, 250), (236, 158), (340, 92), (452, 54), (568, 42), (684, 54), (796, 92), (900, 158), (986, 250)]
            P("M" + "L".join(f"{exact(q)}" for q in N), stroke="#fff", sw=1.4, op=0.35)
            for i, (x, y) in enumerate(N):
                s.halo(x, y, 34, "#fff", 0.5)
                P(star(x, y, 13 + (i % 3) * 4, 3, 4), "#fff")
            s.hills(
                [
                    (-20, 470),
                    (90, 392),
                    (170, 452),
                    (260, 360),
                    (372, 470),
                    (470, 430),
                    (568, 478),
                    (690, 424),
                    (800, 474),
                    (904, 350),
                    (1000, 448),
                    (1080, 386),
                    (1156, 452),
                ],
                "#3F6AB8",
                1,
                False,
            )
            P(
                "M90 392L170 452L130 560ZM260 360L372 470L300 560ZM904 350L1000 448L940 560ZM1080 386"
                "L1156 452L1120 560ZM690 424L800 474L720 560Z",
                "#2A4A96",
                0.7,
            )
            P(
                "M-10 500C300 484 840 484 1146 500V650H-10Z".replace("V650H-10", "L1146 650L-10 650"),
                s.lin([(0, "#A8E0F0"), (0.4, "#4FA0C8"), (1, "#12306A")]),
            )
            P(
                "".join(f"M{int(r.uniform(-40, 1100))} {y}h{int(r.uniform(30, 130))}" for y in range(508, 636, 5)),
                stroke="#fff",
                sw=2.4,
                op=0.35,
            )
            P("M120 640L190 560L330 574L420 640ZM720 640L800 584L960 566L1060 640Z", "#E6F7FF", 0.8)
            P("M190 560L230 640L120 640ZM960 566L930 640L1060 640Z", "#9AC8E8", 0.8)
        if k == "orchard":
            G("#170C40", "#5A1F86", "#E04A90", "#FF9A7A")
            s.halo(568, 420, 560, "#FFB08A", 0.6)
            s.spray(50, 2.4, op=0.7, box=(0, 0, 1136, 230))
            cx, cy, q = 568, 250, 170
            for w, op in ((34, 0.12), (18, 0.22), (6, 1)):
                s.ell(
                    cx,
                    cy,
                    q,
                    fill="none",
                    op=op,
                    extra=f'stroke="{L(b, 0.25 if w == 6 else 0)}" stroke-width="{w:g}"',
                )
            for i in range(10):
                t0, t1 = math.radians(i * 36 + 5), math.radians(i * 36 + 31)
                d = (
                    f"M{cx + 42 * math.cos((t0 + t1) / 2):.1f} {cy + 42 * math.sin((t0 + t1) / 2):.1f}"
                    f"L{cx + (q - 26) * math.cos(t0):.1f} {cy + (q - 26) * math.sin(t0):.1f}"
                    f"Q{cx + (q - 8) * math.cos((t0 + t1) / 2):.1f} {cy + (q - 8) * math.sin((t0 + t1) / 2):.1f} {cx + (q - 26) * math.cos(t1):.1f} {cy + (q - 26) * math.sin(t1):.1f}Z"
                )
                P(d, a, 0.12)
                P(d, stroke=a, sw=9, op=0.12)
                P(d, stroke=L(a, 0.2), sw=2.8, op=0.85)
            for layer, (c, y0, hs) in enumerate(
                (
                    ("#5A1F7A", 460, (150, 210, 120, 180, 90, 60, 50, 70, 60, 100, 190, 130, 220, 160)),
                    ("#2A1050", 520, (220, 130, 250, 110, 60, 30, 24, 30, 40, 90, 150, 260, 140, 210)),
                )
            ):
                x = -10
                for i, h in enumerate(hs):
                    w = 84
                    R(f'<rect x="{x}" y="{y0 - h}" width="{w}" height="{640}" fill="{c}"/>')
                    if h > 60:
                        P(
                            "".join(
                                f"M{x + 14 + u * 14} {v}h0"
                                for v in range(y0 - h + 18, y0, 20)
                                for u in range(5)
                                if r.random() < 0.42
                            ),
                            stroke=("#FFD84A", a, "#FF8AC0")[(i + layer) % 3],
                            sw=7,
                            op=0.85 if layer else 0.5,
                        )
                    x += w - 1
            P("M120 272L120 230L200 230L200 272M112 230L160 196L208 230", stroke="#2A1050", sw=7)
            P("M116 272h88v-44h-88z", "#2A1050")
            R(
                f'<rect y="520" width="1136" height="120" fill="{s.lin([(0, "#3A1660"), (1, "#170A30")])}"/>'
                '<rect y="516" width="1136" height="9" fill="#FF8AC0"/>'
            )
            for x, q in ((70, 1.25), (210, 0.9), (930, 0.95), (1068, 1.3)):
                s.halo(x, 440, 110 * q, a, 0.3)
                P(f"M{x} 530V{480}", stroke="#6A3A4A", sw=11)
                P(f"M{x - 22 * q:g} 576L{x - 30 * q:g} 524H{x + 30 * q:g}L{x + 22 * q:g} 576Z", "#FF6F5A")
                P(
                    "".join(
                        f"M{int(x + u * q)} {int(450 + v * q)}h0"
                        for u, v in ((-34, 10), (34, 10), (0, -30), (-22, -14), (24, -16), (0, 12))
                    ),
                    stroke="#2A8A5A",
                    sw=56 * q,
                )
                P(
                    "".join(
                        f"M{int(x + u * q)} {int(450 + v * q)}h0"
                        for u, v in ((-40, 2), (8, -44), (28, 6), (-10, 14), (44, -18))
                    ),
                    stroke="#FFB02E",
                    sw=19 * q,
                )
            for Q in ([(-10, 60), (280, 150), (568, 60), (856, 150), (1146, 60)],):
                sp = spline(Q, 12)
                P("M-10 60" + smooth(Q), stroke="#170A30", sw=3)
                P("".join(f"M{int(x)} {int(y + 9)}h0" for x, y in sp[2::4]), stroke="#FFE9A0", sw=13)
                P("".join(f"M{int(x)} {int(y + 9)}h0" for x, y in sp[2::4]), stroke="#FFE9A0", sw=34, op=0.2)
        if k == "velvet":
            G("#12061A", "#4A0C2E", "#8E1A3E")
            P(
                "M470 -20L666 -20L960 660L176 660Z",
                s.lin([(0, "#FFE0E4", 0.55), (0.75, "#FF9AA8", 0.08), (1, "#FF9AA8", 0)]),
            )
            s.halo(568, 500, 420, "#FF8A9A", 0.5)
            for m in (1, -1):
                X = lambda x: x if m > 0 else 1136 - x
                for i in range(7):
                    x = i * 52 - 20
                    u = max(0, i - 2) * 10
                    P(
                        f"M{X(x):g} -10C{X(x - 6):g} 190 {X(x - u * 1.6):g} 330 {X(x - u * 2.6):g} 560"
                        f"L{X(x + 50 - u * 2.2):g} 560C{X(x + 58 - u * 1.6):g} 330 {X(x + 54):g} "
                        f"190 {X(x + 56):g} -10Z",
                        s.lin([(0, "#5A0F2A"), (0.35, "#D03A56"), (0.6, "#8E1A3E"), (1, "#3A0A20")], 0, 0, 1, 0),
                    )
            P(
                "".join(f"M{x} -20C{x + 20} 120 {x + 150} 120 {x + 170} -20Z" for x in range(-30, 1136, 166)),
                s.lin([(0, "#6A1230"), (0.8, "#E04A62"), (1, "#FF9AA0")]),
            )
            P(
                "".join(f"M{x} -20C{x + 20} 120 {x + 150} 120 {x + 170} -20" for x in range(-30, 1136, 166)),
                stroke="#FFC94A",
                sw=5,
                op=0.8,
            )
            P(
                "M-10 520C300 500 836 500 1146 520L1146 650L-10 650Z",
                s.lin([(0, "#C85A5A"), (0.3, "#7A2438"), (1, "#2A0C1E")]),
            )
            P("M-10 520C300 500 836 500 1146 520", stroke="#FFD0C0", sw=4, op=0.8)
            s.ell(568, 540, 240, 26, "#FFE9E0", 0.35)
            P(
                "".join(f"M{x} 660V610C{x} 576 {x + 62} 576 {x + 62} 610V660Z" for x in range(-30, 1140, 74)),
                "#6A1230",
            )
            P(
                "".join(f"M{x + 4} 612C{x + 4} 580 {x + 58} 580 {x + 58} 612" for x in range(-30, 1140, 74)),
                stroke="#FF6F80",
                sw=3,
                op=0.7,
            )
            for i in range(16):
                R(
                    f'<rect x="{r.choice((0, 40, 300, 760, 900, 980))}" y="{int(r.uniform(130, 480))}" '
                    f'width="{int(r.uniform(50, 190))}" height="{r.choice((3, 5, 9))}" '
                    f'fill="{r.choice((a, b, "#6FA8FF"))}" opacity="{r.uniform(0.3, 0.7):.2f}"/>'
                )
        if k == "comet":
            G("#16246E", "#4A62D8", "#FFB08A", "#FFE3C0")
            s.spray(50, 2.6, op=0.8, box=(0, 0, 1136, 250))
            s.halo(860, 130, 260, "#FFF0D0", 0.8)
            for dy, w, c in ((0, 26, a), (30, 13, b), (-24, 9, "#fff")):
                P(f"M1160 {-60 + dy:g}L760 {150 + dy * 0.5:g}L1160 {-60 + dy + w * 2.4:g}Z", c, 0.9)
            P("M790 140L640 206L750 66Z", "#fff")
            P("M790 140L640 206L706 128Z", L(b, 0.35))
            P("M790 140L640 206L770 170Z", "#9AB0F0")
            for x, y, q, m in (
                (150, 150, 1.6, 1),
                (420, 90, 1.1, -1),
                (1010, 250, 1.7, -1),
                (300, 300, 1.2, 1),
                (620, 330, 1, -1),
            ):
                V = [
                    (-70, 22),
                    (-58, -6),
                    (-32, -16),
                    (-18, -40),
                    (12, -46),
                    (34, -28),
                    (56, -26),
                    (74, 4),
                    (70, 24),
                    (0, 30),
                ]
                C = ((-24, 6), (26, 0))
                W_ = lambda q_: (x + m * q_[0] * q, y + q_[1] * q)
                P("M" + "L".join(f"{rounded(W_(v))}" for v in V) + "Z", "#FFFDF8")
                for i, (u, v, w) in enumerate(
                    (
                        (0, 1, 0),
                        (1, 2, 0),
                        (2, 3, 0),
                        (3, 4, 1),
                        (4, 5, 1),
                        (5, 6, 1),
                        (6, 7, 1),
                        (7, 8, 1),
                        (8, 9, 1),
                        (9, 0, 0),
                    )
                ):
                    P(
                        f"M{rounded(W_(V[u]))}L{rounded(W_(V[v]))}L{rounded(W_(C[w]))}Z",
                        ("#8FB0F5", "#FFC8A0", "#5C8BFF", "#FFFFFF")[(i * 3 + i // 4) % 4],
                        0.45,
                    )
            for j, (y, c0, c1, c2) in enumerate(
                (
                    (450, "#8FA8F0", "#B8C8FA", "#6A82D8"),
                    (520, "#FF9A6A", "#FFC49A", "#E8703F"),
                    (590, "#2F4AB8", "#4A6AE0", "#1F3286"),
                )
            ):
                Q = [
                    (x, y - 70 * (0.5 + 0.5 * math.sin(x / 130 + j * 2.2)) * (1 if i % 2 else 0.55))
                    for i, x in enumerate(range(-60, 1260, 110))
                ]
                s.hills(Q, c0, 1, False)
                for i in range(len(Q) - 1):
                    P(f"M{rounded(Q[i])}L{rounded(Q[i + 1])}L{Q[i][0] + 30:.0f} 660Z", (c1, c2)[i % 2], 0.75)
            P(
                "M-10 400C120 330 260 430 380 380S560 250 700 300",
                stroke="#fff",
                sw=4,
                extra='stroke-dasharray="1 14"',
                op=0.9,
            )
            for x, y, q, t in ((716, 296, 40, -14), (70, 330, 26, 160), (960, 420, 30, 200)):
                t = math.radians(t)
                W_ = lambda u, v: (
                    x + (u * math.cos(t) - v * math.sin(t)) * q / 20,
                    y + (u * math.sin(t) + v * math.cos(t)) * q / 20,
                )
                P(mp("M 24 0 L -20 -18 L -10 -2 Z", W_), "#fff")
                P(mp("M 24 0 L -10 -2 L -14 8 Z", W_), "#6A86D8")
                P(mp("M 24 0 L -14 8 L -20 18 Z", W_), "#DCE6FF")
        if k == "lantern":
            G("#120C30", "#4A1D52", "#C8503A", "#FFB06A")
            s.spray(60, 2.4, "#FFE9B0", 0.8, (0, 0, 1136, 240))
            s.halo(568, 430, 520, "#FFB04A", 0.7)
            s.hills([(-20, 400), (160, 330), (330, 390), (520, 350), (720, 396), (900, 322), (1156, 400)], "#6A2A4E")
            for m in (1, -1):
                X = lambda x: x if m > 0 else 1136 - x
                for x, y, w, c in ((330, 330, 90, "#5A2446"), (240, 270, 120, "#451B3C"), (120, 190, 150, "#30122E")):
                    P(f"M{X(x):g} 470V{y:g}H{X(x - w - 60):g}V470Z", c)
                    P(
                        f"M{X(x + 34):g} {y + 2:g}"
                        f"C{X(x + 8):g} {y - 6:g} {X(x - 24):g} {y - 26:g} {X(x - 40):g} {y - 62:g}"
                        f"L{X(x - w - 60):g} {y - 62:g}L{X(x - w - 60):g} {y + 14:g}L{X(x - 20):g} {y + 14:g}"
                        f"C{X(x):g} {y + 14:g} {X(x + 18):g} {y + 12:g} {X(x + 34):g} {y + 2:g}Z",
                        mix(c, "#FF8A4A", 0.3),
                    )
                    P(
                        "".join(
                            f"M{X(x - u):g} {v:g}h0"
                            for v in range(y + 40, 452, 46)
                            for u in (26, 60, 94)
                            if r.random() < 0.8
                        ),
                        stroke="#FFD27A",
                        sw=17,
                        op=0.9,
                    )
            P("M-10 466L1146 466L1146 650L-10 650Z", s.lin([(0, "#E8744A"), (0.3, "#7A2A52"), (1, "#1A0E34")]))
            P("M300 474C440 380 696 380 836 474L808 474C690 404 446 404 328 474Z", "#30122E")
            P("M300 470C440 376 696 376 836 470", stroke="#FFC07A", sw=5)
            P(
                "".join(
                    f"M{x} {int(470 - math.sin((x - 300) / 536 * math.pi) * 70 - 20)}"
                    f"V{int(470 - math.sin((x - 300) / 536 * math.pi) * 70)}"
                    for x in range(330, 820, 34)
                ),
                stroke="#5A2446",
                sw=5,
            )
            P("M320 452C450 356 686 356 816 452", stroke="#8A3A4E", sw=5)
            P(
                "".join(
                    f"M{int(r.uniform(-40, 1100))} {y}q{int(w / 2)} -5 {int(w)} 0"
                    for y in range(484, 640, 6)
                    for w in (r.uniform(30, 90),)
                ),
                stroke="#FFD0A0",
                sw=2.2,
                op=0.4,
            )
            s.string([(-10, 70), (190, 150), (400, 120), (568, 60)], 7, 22)
            s.string([(568, 60), (736, 120), (946, 150), (1146, 70)], 6, 22)
            for i, (x, y, q) in enumerate(
                (
                    (80, 540, 1.2),
                    (190, 596, 1.5),
                    (310, 530, 0.9),
                    (430, 580, 1.2),
                    (520, 520, 0.8),
                    (600, 604, 1.5),
                    (668, 540, 0.9),
                    (770, 586, 1.2),
                    (846, 528, 0.8),
                    (930, 570, 1.1),
                    (1010, 612, 1.6),
                    (1070, 536, 1),
                    (250, 500, 0.7),
                )
            ):
                s.halo(x, y, 46 * q, "#FFB04A", 0.7)
                P(
                    f"M{x - 13 * q:g} {y - 20 * q:g}h{26 * q:g}l{3 * q:g} {26 * q:g}h{-32 * q:g}z",
                    s.lin([(0, "#FFE9A0"), (1, "#FF7A3D")]),
                )
                P(f"M{x - 20 * q:g} {y + 8 * q:g}h{40 * q:g}", stroke="#5A2030", sw=4 * q)
                P(f"M{x - 14 * q:g} {y + 20 * q:g}h{28 * q:g}", stroke="#FFD08A", sw=3, op=0.6)
        return s

    def svg(s):
        return (
            '<svg xmlns="http://www.w3.org/2000/svg" width="1136" height="640" viewBox="0 0 1136 640">'
            f'<defs>{"".join(s.defs)}</defs>{"".join(s.o)}</svg>'
        )


# ----------------------------------------------------------------- song jackets: 400 x 400, no words, group mark top left
SONGS = [  # id, title, group, recipe, lead artist, backdrop, tint
    ("ninefold", "Ninefold Sky", "aurora", "slices", "ilsabet", 0),
    ("polar", "Polar Heartbeat", "aurora", "pulse", None, 2),
    ("meridian", "Glass Meridian", "aurora", "disc", "norrin", 1),
    ("sugar", "Sugar Voltage", "orchard", "bolts", "pomelline", 0),
    ("citrus", "Midnight Citrus", "orchard", "moon", None, 2),
    ("bloom", "Bloom Circuit", "orchard", "disc", "marisol", 1),
    ("noise", "Crimson Noise", "velvet", "glitch", "saffira", 0),
    ("hush", "Hush Frequency", "velvet", "rings", None, 1),
    ("encore", "Red Seat Encore", "velvet", "disc", "oriah", 2),
    ("fold", "Fold Me a Star", "comet", "origami", None, 1),
    ("tailwind", "Tailwind Letters", "comet", "bolts", "kitsel", 2),
    ("thirteen", "Lantern Thirteen", "lantern", "lamps", None, 0),
    ("ember", "Ember River", "lantern", "slices", "fenrisa", 1),
    ("quiet", "Quiet Festival", "lantern", "disc", "hanae", 2),
]


class Jacket(Scene):
    def __init__(s, song):
        s.song = song
        g = GROUP[song[2]]
        super().__init__(
            dict(id="j" + song[0], group=song[2], sky=song[5], rim=g["rim"], cols=("#fff", "#fff", g["a"]))
        )

    def figure(s, i, zoom, dx=0, dy=0):
        q = dict(next(c for c in CAST if c["id"] == i))
        q["id"] = s.p["id"] + "f"
        q["prop"] = "headset" if q.get("prop") == "headset" else ""
        q.pop("pose", None)
        a = Portrait(q)
        a.draw(False)
        s.defs += a.defs
        return (
            f'<g transform="translate({200 - 226 * zoom + dx:g} {205 - 235 * zoom + dy:g}) '
            f'scale({zoom:g})">{"".join(a.o)}</g>'
        )

    def draw(s):
        _, title, gk, k, lead, _ = s.song
        g = GROUP[gk]
        sky = g["sky"][s.p["sky"]]
        a, b = g["a"], g["b"]
        r = s.r
        R = lambda t: s.raw(t)
        R(f'<rect width="400" height="400" fill="{s.lin([(0, sky[0]), (0.6, sky[1]), (1, sky[2])], 0, 0, 0.6, 1)}"/>')
        lt = mix(a, "#FFFFFF", 0.45)
        if k == "slices":
            E = (0, 44, 88, 132, 192, 214, 274, 318, 360, 402)
            for j in range(9):
                R(
                    f'<rect x="{E[j]:g}" width="{E[j + 1] - E[j] - 2.4:g}" height="400" '
                    f'fill="{(b, a)[j % 2]}" opacity="{0.30 + 0.08 * (j % 3):.2f}"/>'
                )
            R(s.figure(lead, 0.98, 0, 6))
        if k == "glitch":
            f = s.figure(lead, 1.05, 0, 8)
            i = s.uid()
            s.defs.append(f'<g id="{i}">{f}</g>')
            y = 0
            R(f'<circle cx="200" cy="190" r="150" fill="{sky[2]}"/>')
            for h, o in ((56, 0), (22, 26), (48, 0), (16, -36), (106, 0), (20, 20), (62, 0), (14, -26), (60, 0)):
                c = s.uid()
                s.defs.append(f'<clipPath id="{c}"><rect x="0" y="{y:g}" width="400" height="{h:g}"/></clipPath>')
                R(f'<g clip-path="url(#{c})"><use href="#{i}" x="{o}"/></g>')
                if o:
                    R(
                        f'<rect x="{0 if o > 0 else 300}" y="{y:g}" width="{100}" height="{h:g}" '
                        f'fill="{a}" opacity=".85"/><rect x="{40 if o > 0 else 310}" y="{y + h - 4:g}" '
                        'width="54" height="4" fill="#fff"/>'
                    )
                y += h
        if k == "disc":
            R(
                f'<circle cx="200" cy="200" r="176" fill="{s.lin([(0, b), (1, mix(a, sky[1], 0.35))])}" '
                f'opacity=".9"/><circle cx="200" cy="200" r="176" fill="none" stroke="{lt}" stroke-width="5"/>'
                f'<circle cx="200" cy="200" r="190" fill="none" stroke="{lt}" stroke-width="1.6" '
                'opacity=".7"/>'
            )
            for j in range(13):
                t = j * 0.4833
                s.ell(200 + 190 * math.cos(t), 200 + 190 * math.sin(t), 4.5, fill=lt)
            s.clip(
                "M -40 -40 H 440 V 200 C 440 200 376 200 376 200 C 376 297 297 376 200 376 "
                "C 103 376 24 297 24 200 L -40 200 Z".replace("H 440 V 200", "L 440 -40 L 440 200")
            )
            R(s.figure(lead, 1.0, 0, 10))
            s.end()
        if k == "bolts":
            for j in range(9):
                x = j * 60 - 60
                s.path(f"M{x + 90:g} 0L{x + 118:g} 0L{x - 2:g} 400L{x - 30:g} 400Z", (a, "#fff", b)[j % 3], 0.20)
            for x, y, q, c in ((74, 96, 1.5, a), (330, 70, 1.2, lt), (346, 250, 1.7, b), (52, 290, 1.1, "#fff")):
                s.path(mp("M8 -34L-16 6L0 6L-8 36L18 -8L2 -8Z", lambda u, v: (x + u * q, y + v * q)), c)
            s.ell(200, 210, 158, fill=sky[0], op=0.35)
            R(s.figure(lead, 1.02, 0, 12))
        if k == "pulse":
            for j, (y, c) in enumerate(((120, b), (170, "#35D0FF"), (225, a))):
                P = [(x, y + 30 * math.sin(x / 58 + j * 1.7)) for x in range(-20, 440, 40)]
                s.path(
                    f"M{xy(P[0])}" + smooth(P) + f"L{P[-1][0]:g} {-20:g}" + "L-20 -20Z",
                    s.lin([(0, c, 0), (0.7, c, 0.25), (1, c, 0.95)]),
                    0.7,
                )
            for w, op, c in ((26, 0.18, a), (13, 0.35, a), (5, 1, "#fff")):
                s.path(
                    "M-10 262L110 262L134 262L152 214L182 330L214 150L240 286L256 262L282 262L410 262",
                    stroke=c,
                    sw=w,
                    op=op,
                )
            for x, y, q in ((200, 84, 30), (80, 60, 9), (318, 50, 12), (350, 128, 7), (46, 150, 7)):
                s.path(star(x, y, q, q * 0.2, 4), "#fff")
            R(f'<path d="M0 340L60 318L120 344L190 312L260 346L330 316L400 338V400H0Z" fill="{sky[0]}"/>')
        if k == "moon":
            s.ell(200, 176, 176, fill=s.rad([(0, a, 0.55), (1, a, 0)]))
            s.ell(200, 176, 126, fill=a)
            s.ell(200, 176, 114, fill="#FFFBD6")
            for j in range(10):
                t0, t1 = math.radians(j * 36 + 4), math.radians(j * 36 + 32)
                tm = (t0 + t1) / 2
                q = lambda t, d: (200 + d * math.cos(t), 176 + d * math.sin(t))
                A, C, D, M = q(t0, 96), q(t1, 96), q(tm, 20), q(tm, 116)
                s.path(f"M{xy(D)}L{xy(A)}Q{xy(M)} {xy(C)}Z", mix(a, "#FFD84A", 0.45))
            x = -6
            for w, h in (
                (44, 90),
                (36, 140),
                (52, 70),
                (30, 170),
                (46, 110),
                (40, 60),
                (52, 130),
                (30, 90),
                (48, 160),
                (40, 80),
                (30, 120),
            ):
                R(f'<rect x="{x:g}" y="{400 - h:g}" width="{w:g}" height="{h:g}" fill="{mix(sky[0], INK, 0.3)}"/>')
                for yy in range(int(400 - h) + 14, 396, 20):
                    R(
                        f'<rect x="{x + 9:g}" y="{yy}" width="7" height="9" fill="{b}" '
                        f'opacity="{r.choice((0.2, 0.9, 1)):.1f}"/>'
                        f'<rect x="{x + w - 16:g}" y="{yy}" width="7" height="9" fill="{a}" '
                        f'opacity="{r.choice((0.15, 0.3, 0.9)):.1f}"/>'
                    )
                x += w - 1
        if k == "rings":
            for j in range(9):
                q = 200 - j * 22
                s.ell(
                    200,
                    200,
                    q,
                    fill="none",
                    op=0.25 + j * 0.09,
                    extra=f'stroke="{mix(a, b, j / 9)}" stroke-width="{3 + j * 0.8:g}"',
                )
            P = []
            for j in range(97):
                t = j / 96 * 2 * math.pi
                P.append(
                    (
                        200 + (104 + (22 if j % 2 else -6) * (0.4 + 0.6 * abs(math.sin(t * 3)))) * math.cos(t),
                        200 + (104 + (22 if j % 2 else -6) * (0.4 + 0.6 * abs(math.sin(t * 3)))) * math.sin(t),
                    )
                )
            s.path("M" + "L".join(f"{xy(q)}" for q in P) + "Z", sky[0])
            s.path("M" + "L".join(f"{xy(q)}" for q in P) + "Z", stroke=lt, sw=3)
            s.path("M130 200C165 168 188 168 200 180C212 168 235 168 270 200C235 246 165 246 130 200Z", a)
            s.path("M130 200C170 212 230 212 270 200C230 222 170 222 130 200Z", INK, 0.55)
            s.path("M168 184C180 178 190 180 196 186", stroke="#fff", sw=5, op=0.7)
        if k == "origami":
            G = [
                (x * 100 + r.uniform(-20, 20), y * 100 + r.uniform(-20, 20)) for y in range(-1, 6) for x in range(-1, 6)
            ]
            for y in range(6):
                for x in range(6):
                    q = G[y * 7 + x], G[y * 7 + x + 1], G[y * 7 + x + 8], G[y * 7 + x + 7]
                    s.path(f"M{rounded(q[0])}L{rounded(q[1])}L{rounded(q[2])}Z", "#fff", r.uniform(0.02, 0.14))
                    s.path(f"M{rounded(q[0])}L{rounded(q[3])}L{rounded(q[2])}Z", INK, r.uniform(0.02, 0.14))
            for dy, c in ((0, a), (30, b), (-28, "#fff")):
                s.path(f"M-10 {380 + dy:g} L 210 {216 + dy * 0.5:g} L -10 {412 + dy:g} Z", c, 0.85)
            for j in range(5):
                t = math.radians(-90 + j * 72)
                o = (214 + 150 * math.cos(t), 196 + 150 * math.sin(t))
                for d, c in ((-36, mix(a, "#FFFFFF", 0.4)), (36, mix(a, b, 0.55))):
                    i = (214 + 62 * math.cos(t + math.radians(d)), 196 + 62 * math.sin(t + math.radians(d)))
                    s.path(f"M214 196L{xy(o)}L{xy(i)}Z", c)
        if k == "lamps":
            for j, (x, y, q) in enumerate(
                (
                    (200, 176, 74),
                    (70, 110, 36),
                    (332, 104, 38),
                    (52, 262, 30),
                    (350, 262, 34),
                    (128, 56, 20),
                    (272, 50, 20),
                    (116, 330, 26),
                    (286, 336, 26),
                    (200, 350, 18),
                    (20, 40, 16),
                    (384, 30, 15),
                    (200, 36, 13),
                )
            ):
                s.path(f"M{x:g} 0L{x:g} {y - q:g}", stroke=a, sw=1.6, op=0.55)
                s.ell(x, y, q * 2.2, fill=s.rad([(0, a, 0.5), (0.5, b, 0.2), (1, b, 0)]))
                s.path(
                    mp(
                        "M-45 -100L45 -100C120 -60 120 60 45 100L-45 100C-120 60 -120 -60 -45 -100Z",
                        lambda u, v: (x + u * q / 100, y + v * q / 100),
                    ),
                    s.lin([(0, b), (0.5, mix(a, "#FFFFFF", 0.4)), (1, b)]),
                )
                s.path(
                    mp(
                        "M0 -100L0 100M-22 -100C-66 -50 -66 50 -22 100M22 -100C66 -50 66 50 22 100",
                        lambda u, v: (x + u * q / 100, y + v * q / 100),
                    ),
                    stroke=mix(b, INK, 0.35),
                    sw=1.2 + q / 40,
                    op=0.5,
                )
                R(
                    f'<rect x="{x - q * 0.5:g}" y="{y - q * 1.1:g}" width="{q:g}" height="{q * 0.17:g}" '
                    f'rx="2" fill="#3A1420"/><rect x="{x - q * 0.5:g}" y="{y + q * 0.94:g}" width="{q:g}" '
                    f'height="{q * 0.17:g}" rx="2" fill="#3A1420"/>'
                )
        R(
            '<rect width="400" height="400" '
            f'fill="{s.lin([(0, sky[0], 0), (0.75, sky[0], 0), (1, mix(sky[0], INK, 0.5), 0.55)])}"/>'
        )
        R(
            '<g transform="translate(42 42) scale(1.25)" opacity=".96">'
            f'<circle r="27" fill="{INK}" opacity=".8"/>{EMBLEM[gk].replace("currentColor", lt)}</g>'
        )
        return s


def sheet(cols=6, cw=226, ch=318, gap=20, cast=CAST, label=True, faces=0):
    rows = -(-len(cast) // cols)
    w = cols * (cw + gap) + gap
    hh = ch + (34 if label else 0)
    h = rows * (hh + gap) + gap + (160 if faces else 0)
    o = [
        '<svg xmlns="http://www.w3.org/2000/svg" stroke-linecap="round" stroke-linejoin="round" '
        f'width="{w}" height="{h}" viewBox="0 0 {w} {h}">'
        f'<rect width="{w}" height="{h}" fill="#14122B"/><defs><clipPath id="card">'
        '<rect width="452" height="636" rx="24"/></clipPath><clipPath id="face">'
        '<circle cx="226" cy="236" r="150"/></clipPath></defs>'
    ]
    for i, p in enumerate(cast):
        a = Portrait(p).draw()
        x = gap + i % cols * (cw + gap)
        y = gap + i // cols * (hh + gap)
        o.append(
            f'<defs>{"".join(a.defs)}</defs><g transform="translate({x} {y}) scale({cw / 452:g})">'
            f'<g clip-path="url(#card)"><g id="P{p["id"]}">{"".join(a.o)}</g></g></g>'
        )
        if label:
            o.append(
                f'<text x="{x + 2:g}" y="{y + ch + 21:g}" font-family="Sora SemiBold" font-size="14" '
                f'fill="#F5F3FF">{p["name"]}</text>'
                f'<text x="{x + cw - 2:g}" y="{y + ch + 20:g}" font-family="Sora Light" font-size="10" '
                f'fill="#A9A5D6" text-anchor="end">{GROUP[p["group"]]["name"]}</text>'
            )
    for i in range(faces):  # the same drawings as round profile faces
        p = cast[i * len(cast) // faces]
        k = 0.36
        x = gap + 60 + i * (w - 2 * gap - 120) / (faces - 1)
        y = h - 90
        o.append(
            f'<g transform="translate({x:.1f} {y:.1f}) scale({k:g}) translate(-226 -236)">'
            f'<g clip-path="url(#face)"><use href="#P{p["id"]}"/></g>'
            f'<circle cx="226" cy="236" r="153" fill="none" stroke="{GROUP[p["group"]]["a"]}" '
            'stroke-width="9"/></g>'
        )
    return "".join(o) + "</svg>"


def jackets(cols=7, c=200, gap=10):
    rows = -(-len(SONGS) // cols)
    w = cols * (c + gap) + gap
    h = rows * (c + gap) + gap
    o = [
        '<svg xmlns="http://www.w3.org/2000/svg" stroke-linecap="round" stroke-linejoin="round" '
        f'width="{w}" height="{h}"><rect width="{w}" height="{h}" fill="#14122B"/>'
    ]
    for i, k in enumerate(SONGS):
        j = Jacket(k).draw()
        o.append(
            f'<defs>{"".join(j.defs)}</defs><svg x="{gap + i % cols * (c + gap)}" '
            f'y="{gap + i // cols * (c + gap)}" width="{c}" height="{c}" viewBox="0 0 400 '
            f'400">{"".join(j.o)}</svg>'
        )
    return "".join(o) + "</svg>"


def render(svg, png, scale=1):
    subprocess.run(["rsvg-convert", "-z", str(scale), "-o", png], input=svg.encode(), check=True)


def key(p):
    return p["name"].lower()


def files():
    """Every picture of the game as (file name, SVG): cards, wide backdrops, jackets."""
    for g, names in THEMES.items():
        for p in CAST:
            if p["group"] == g:
                for th in names:
                    yield f"{g}-{key(p)}-{th}.svg", pack(Portrait(dressed(p, th)).draw().svg())
        yield f"{g}-backdrop.svg", pack(Wide(g).draw().svg()).replace(
            'width="1136" height="640"', 'width="1917" height="1080"', 1
        )  # it fills the window
    for q in SONGS:
        j = Jacket(q).draw()
        yield f"jacket-{q[0]}.svg", pack(
            '<svg xmlns="http://www.w3.org/2000/svg" width="400" height="400" viewBox="0 0 400 400">'
            f'<defs>{"".join(j.defs)}</defs>{"".join(j.o)}</svg>'
        )


def group_sheet(g, cw=170):
    """All cards of a group: one artist a row (two in a row for large groups)."""
    P = [p for p in CAST if p["group"] == g]
    n = 2 if len(P) > 5 else 1
    ch = cw * 636 / 452
    o = []
    for i, p in enumerate(P):
        for j, th in enumerate(THEMES[g]):
            a = Portrait(dict(dressed(p, th), id=f'{p["id"]}{j}')).draw()
            x = 10 + (i % n * 4 + j) * (cw + 8) + i % n * 14
            y = 10 + i // n * (ch + 8)
            o.append(
                f'<defs>{"".join(a.defs)}</defs><svg x="{x:g}" y="{y:g}" width="{cw:g}" height="{ch:g}" '
                f'viewBox="0 0 452 636">{"".join(a.o)}</svg>'
            )
    w, h = 12 + n * 4 * (cw + 8) + (n - 1) * 14, 12 + -(-len(P) // n) * (ch + 8)
    return (
        f'<svg xmlns="http://www.w3.org/2000/svg" stroke-linecap="round" stroke-linejoin="round" width="{w}" '
        f'height="{int(h)}"><rect width="100%" height="100%" fill="#14122B"/>{"".join(o)}</svg>'
    )


if __name__ == "__main__":
    sys.dont_write_bytecode = True
    from folders import ART, SHEETS

    arg = sys.argv[1:]
    if "--one" in arg:
        i = arg.index("--one")
        p = next(p for p in CAST if arg[i + 1] in (p["id"], key(p)))
        print(pack(Portrait(dressed(p, arg[i + 2]) if len(arg) > i + 2 else p).draw().svg()))
    else:
        out = os.path.join(ART, "artists")
        os.makedirs(out, exist_ok=True)
        for name, svg in files():
            open(os.path.join(out, name), "w").write(svg)
        for g in THEMES:
            render(group_sheet(g), os.path.join(SHEETS, f"artists-{g}.png"))
        render(sheet(faces=12), os.path.join(SHEETS, "card-portraits.png"))
        render(jackets(), os.path.join(SHEETS, "card-jackets.png"))
