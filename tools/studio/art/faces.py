"""The head of an artist, and the 32 faces of the cast.

A face is a set of measures on a flat plan: x from its middle, y down from the eyes; the crown lies at -122, an ordinary
chin at 97. P() wraps the plan round an ellipsoid, so that one face serves every turn and nod of the head, and the marks,
beards and glasses follow the features wherever these lie.
"""

import math
import re
from dataclasses import dataclass

from pen import INK, Art, blob, lum, mix, mp, ring, smooth, spline, star, xy

BOTH = -1, 1


@dataclass
class Face:
    """What makes somebody known without their hair."""

    # outline: half widths at temple, cheekbone, corner of the jaw and chin, and how low these lie
    temple: float = 74
    cheek: float = 72
    cheek_at: float = 10
    jaw: float = 56
    jaw_at: float = 58
    chin: float = 24
    length: float = 97
    cleft: bool = False
    ears: float = 1
    size: tuple = (1, 1)  # of the whole head, hair and hats included
    # eyes: half width, opening above and below the corners
    eye: tuple = (21, 15, 11)
    apart: float = 34.5  # from the middle of the face
    level: float = 0
    slant: float = 2  # how much higher the outer corner lies
    peak: float = 0.1  # where the lid is highest: -1 at the nose, 1 outside
    iris: float = 13.5
    fold: str = "fold"  # of the upper lid: fold, low, hood or none
    liner: float = 3.4
    lashes: int = 0  # 1 a wing, 2 or 3 single lashes
    bags: float = 0
    deep: float = 0  # shadow of the socket
    # brow: points from the nose to the temple, from the middle of the eye: x, y, half thickness
    brow: tuple = ((-19, -28, 2.6), (-2, -33, 3), (14, -34, 2.4), (27, -27, 0.5))
    # nose: half width, lowest point, strength of the bridge; its kind: straight, hump, snub, bulb, broken or flat
    nose: tuple = (10, 43, 1)
    tip: str = "straight"
    # mouth: half width, height, lips above and below, depth of the bow, how far the corners rise
    mouth: tuple = (19, 64, 6, 9, 2, 1)
    teeth: str = ""  # gap or front
    # the rest
    hollow: float = 0  # under the cheekbones
    flush: float = 1
    dimples: bool = False
    age: int = 0


class Head(Art):
    def P(s, x, y, up=0):
        z = math.sqrt(max(0, 1 - (x / 90) ** 2)) * 56 * math.sqrt(max(0.05, 1 - (y / 160) ** 2)) + up
        return x * math.cos(s.ta) + z * math.sin(s.ta), y * math.cos(s.na) - z * math.sin(s.na) * 0.55

    def F(s, d, up=0):
        return mp(d, lambda x, y: s.P(x, y, up))

    def both(s, draw):
        for e in BOTH:
            draw(e)

    def outline(s):
        """Down one side and up the other: crown, temple, cheekbone, corner of the jaw, chin."""
        f = s.f
        t = math.sin(s.ta)
        low = f.length
        c, y, j, k = f.cheek, f.cheek_at, f.jaw, f.jaw_at
        dx, dy = f.chin * 1.1 - c, low - y
        q = math.hypot(dx, dy)
        dx, dy = dx / q, dy / q
        up, down = math.hypot(c - j, k - y) * 0.42, math.hypot(j - f.chin, low - k) * 0.40
        side = [
            (c, y),
            (c - 0.5, y + (k - y) * 0.38),
            (j - dx * up, k - dy * up),
            (j, k),
            (j + dx * down, k + dy * down),
            (f.chin * 1.5 + 3, low),
            (0, low - (3 if f.cleft else 0)),
        ]
        head = [(0, -122), (38, -114), (66, -84), (f.temple, -40), (c, y)]

        def turned(x, y):
            k = max(0, (y - 6) / 92)
            return f"{x * (1 - 0.05 * abs(t) * (1 if x * t > 0 else 0.3)) + t * (31 * k * k + 5):.1f} {y:.1f}"

        cranium = [tuple(map(float, q)) for q in re.findall(r"(-?[\d.]+) (-?[\d.]+)", "M0 -122" + smooth(head))]
        half = cranium + side[1:]
        whole = half + [(-x, y) for x, y in half[-2::-1]]
        return (
            "M"
            + turned(*whole[0])
            + "".join("C" + " ".join(turned(*q) for q in whole[i : i + 3]) for i in range(1, len(whole), 3))
            + "Z"
        )

    def face(s):
        p, f, F, skin, shade = s.p, s.f, s.F, s.skin, s.shade
        s.facepath = s.outline()
        low = f.length
        for e in BOTH:
            if e * s.ta <= 0.12:
                s.ear(e)
        s.path(
            s.facepath,
            s.lin([(0, mix(skin, shade, 0.35)), (0.5, skin), (1, mix(skin, shade, 0.10))], 0, -122, 0, low, True),
        )
        s.clip(s.facepath)
        c, j = f.cheek, f.jaw  # the side in the shadow, the side in the light
        s.path(
            F(
                f"M 96 -70 C {c - 6:g} -44 {c - 11:g} -16 {c - 12:g} 6 C {c - 14:g} 22 {j:g} 34 {j - 6:g} 48 "
                f"C {j - 14:g} 64 27 {low - 20:g} 10 {low + 11:g} L 110 {low + 11:g} Z"
            ),
            shade,
            0.72,
        )
        s.path(
            F(
                f"M -96 -70 C {-c - 1:g} -40 {-c + 1:g} -10 {-c + 3:g} 10 "
                f"C {-c + 5:g} 30 {-j - 4:g} 48 {-j + 9:g} 62 "
                f"C {-j + 15:g} 72 -28 {low - 15:g} -14 {low - 5:g} L -60 {low + 13:g} L -116 20 Z"
            ),
            shade,
            0.30,
        )
        for e in BOTH:
            x, y = s.P(e * (f.apart + 11), f.level + 29)
            red = p.get("blush", "#E0225E" if s.dark else "#FF3F68")
            a = f.flush * (0.20 if s.masc else 0.34) * (0.8 if s.dark else 1) * (0.25 if p.get("film") else 1)
            s.ell(x, y, 24, 15, s.rad([(0, red, a), (1, red, 0)]))
            if f.hollow:
                x, y = s.P(e * (c + j - 22) * 0.5, (f.mouth[1] + 26) * 0.5)
                s.soft(
                    x,
                    y,
                    34,
                    15,
                    e * -48,
                    s.shade2 if s.dark else mix(s.shade, s.deep, 0.2),
                    (0.5 if s.dark else 0.55) * f.hollow,
                )
            if f.deep:
                x, y = s.P(e * (f.apart - 5), f.level - 11)
                s.ell(
                    x, y, 27, 19, s.rad([(0, s.shade2, 0.42 * f.deep), (0.5, s.shade2, 0.3 * f.deep), (1, s.shade2, 0)])
                )
        l, r = p["rim"]
        s.path(s.facepath, stroke=s.lin([(0, l, 0.75), (0.16, l, 0), (0.86, r, 0), (1, r, 0.95)], 0, 0, 1, 0), sw=9)
        s.end()
        if f.cleft:
            s.path(
                F(f"M 0 {low - 14:g} C -1.5 {low - 10:g} 1 {low - 7:g} 0 {low - 2:g}", 4),
                stroke=s.shade2,
                sw=2,
                op=0.5,
            )
        if f.age:
            s.lines(f.age)
        s.nose()
        if p.get("beard"):
            s.beard(p["beard"])
        n = len(s.o), len(s.defs)
        s.mouth()
        s.red = range(n[0], len(s.o)), range(n[1], len(s.defs))
        s.marks()
        s.both(s.eye)
        s.both(s.brow)
        if p.get("glasses"):
            s.glasses()

    def ear(s, e):
        k = s.f.ears
        q = math.sin(s.ta)
        x = e * (s.f.cheek - 2) * (1 - 0.015 * abs(q)) + q * 5
        # the outline's edge
        ear = lambda a, b: (x + e * a * 0.8 * k, b * (0.7 + 0.3 * k) + 3)
        s.path(
            mp("M 0 -16 C 8 -26 19 -20 18 -6 C 17 10 10 26 2 26 C -3 24 -4 10 0 -16 Z", ear), mix(s.skin, s.shade, 0.6)
        )
        s.path(mp("M 5 -10 C 11 -14 14 -8 12 0 C 10 8 7 12 5 14", ear), stroke=s.deep, sw=1.6, op=0.45)
        if s.p.get("earring"):
            s.earring(x + e * 7, 27, e)

    def earring(s, x, y, e):
        k = s.p["earring"]
        c = mix(s.p["rim"][0], "#FFFFFF", 0.35)
        if k == "drop":
            s.path(f"M{x:.1f} {y:.1f}l0 12", stroke="#EEF0FF", sw=1.6)
            s.path(star(x, y + 20, 9, 3.8, 4), c)
        if k == "hoop":
            s.ell(x, y + 12, 11, 13, "none", 1, 'stroke="#FFE2A0" stroke-width="3.2"')
        if k == "stud":
            s.ell(x, y, 3.6, fill=c)
        if k == "bar":
            s.path(f"M{x:.1f} {y:.1f}l{e * 2:.1f} 30", stroke=c, sw=3.2)
            s.ell(x + e * 2, y + 32, 4, fill="#fff")

    # ---- nose: a plane in the shadow, wings, nostrils, a light on the tip
    def nose(s):
        w, low, bridge = s.f.nose
        kind = s.f.tip
        F, shade, line = s.F, s.shade, s.shade2
        top = s.f.level - 4
        L = low - top
        Y = lambda t: top + L * t
        out = dict(hump=4.5, broken=3).get(kind, 0)
        snub = kind == "snub"
        drop = dict(hump=3.5, bulb=1.5, snub=-2.5, flat=-1).get(kind, 0)
        s.path(
            F(
                f"M 4 {top:g} C {6 + out * 1.5:g} {Y(0.3):g} {5 + out:g} {Y(0.55):g} {w + 1:g} {Y(0.80):g} "
                f"C {w:g} {Y(1):g} 4 {Y(1):g} 0 {Y(1) + drop * 0.5:g} C 5 {Y(0.75):g} 5 {Y(0.38):g} 4 {top:g} "
                "Z",
                9,
            ),
            shade,
            min(1, 0.6 * bridge),
        )
        if bridge > 1.1:
            s.path(
                F(
                    f"M 6.5 {top - 7:g} C "
                    f"4 {Y(0.12):g} {4 + out * 2.2:g} {Y(0.24):g} {5.5 + out * 1.2:g} {Y(0.42):g} "
                    f"C {6.5:g} {Y(0.6):g} {w * 0.8:g} {Y(0.68):g} {w * 0.9:g} {Y(0.78):g}",
                    9,
                ),
                stroke=line,
                sw=1.7,
                op=min(0.75, 0.38 * bridge),
            )
        if kind == "broken":
            s.path(
                F(f"M -6 {Y(0.30):g} C -1 {Y(0.34):g} 4 {Y(0.31):g} 7 {Y(0.36):g}", 12),
                stroke="#fff",
                sw=3.4,
                op=0.28,
            )
        elif bridge > 1.1:
            s.path(
                F(
                    f"M {-2 + out * 0.3:g} {top + 4:g} C {-2 + out * 0.7:g} {Y(0.35):g} -3 {Y(0.5):g} -2 {Y(0.72):g}",
                    13,
                ),
                stroke="#fff",
                sw=3,
                op=0.22,
            )
        if w > 11 or kind in ("bulb", "flat"):  # the wings
            for e in BOTH:
                s.path(
                    F(
                        f"M {e * w * 0.86:g} {low - 1:g} "
                        f"C {e * (w + 3.4):g} {low - 1.5:g} {e * (w + 3):g} {low - 11:g} {e * (w - 1):g} {low - 12:g}",
                        9,
                    ),
                    stroke=line,
                    sw=1.7,
                    op=0.5,
                )
        if kind == "bulb":
            s.path(
                F(
                    f"M {-w * 0.62:g} {low - 9:g} C {-w * 0.6:g} {low - 1:g} {-w * 0.3:g} {low + 2.5:g} "
                    f"0 {low + 2.5:g} "
                    f"C {w * 0.3:g} {low + 2.5:g} {w * 0.6:g} {low - 1:g} {w * 0.62:g} {low - 9:g}",
                    13,
                ),
                stroke=line,
                sw=1.7,
                op=0.5,
            )
        u = w * 0.86
        s.path(
            F(
                f"M {-u:g} {low - 5:g} C {-u * 0.7:g} {low - 1.5:g} {-u * 0.35:g} {low - 2.5:g} "
                f"0 {low - 0.5 + drop:g} "
                f"C {u * 0.35:g} {low - 2.5:g} {u * 0.7:g} {low - 1.5:g} {u:g} {low - 5:g} "
                f"C {u * 0.95:g} {low + 0.5:g} {u * 0.4:g} {low + 2.5:g} 0 {low + 2.6 + drop:g} "
                f"C {-u * 0.4:g} {low + 2.5:g} {-u * 0.95:g} {low + 0.5:g} {-u:g} {low - 5:g} Z",
                14,
            ),
            s.deep,
            0.62,
        )
        if kind == "flat":
            for e in BOTH:
                x, y = s.P(e * w * 0.42, low - 2.2, 13)
                s.ell(x, y, w * 0.2, 1.9, mix(s.deep, INK, 0.3), 0.75)
        x, y = s.P(-1.5, low - (10.5 if snub else 9.5), 15)
        k = dict(bulb=1.5, snub=1.15, flat=1.3).get(kind, 1)
        s.ell(x, y, 2.5 * k * max(1, w / 10), 3.4 * k, "#fff", 0.17 if s.dark else 0.45)

    # ---- mouth: the line between two corners, a lip above and a lip below; open mouths drop the lower lip
    def mouth(s):
        w, at, up, low, bow, lift = s.f.mouth
        kind = s.p.get("mouth", "soft")
        F, lip = s.F, s.lip
        dark = mix(lip, "#3A0A2A", 0.14 if s.masc else 0.30)
        line = mix(lip, INK, 0.72)
        G = lambda d: F(d, 3)
        if kind == "hum":
            w *= 0.56
            up *= 1.05
            low *= 1.05
        if kind == "sing":
            w *= 0.80
        if kind == "smile":
            w *= 1.14
            lift += 3.4
            up *= 0.88
            low *= 0.9
        if kind in ("grin", "open"):
            w *= 1.26
            lift += 4
            up *= 0.82
        if kind == "cool":
            lift -= 1.4
            up *= 0.94
        L = R = at - lift
        if kind == "smirk":
            R -= 4.4
            L += 0.8
        top = (
            f"M {-w:g} {L:g} "
            f"C {-w * 0.72:g} {L - up * 0.28:g} {-w * 0.44:g} {at - up:g} {-w * 0.25:g} {at - up:g} "
            f"C {-w * 0.14:g} {at - up:g} {-w * 0.09:g} {at - up + bow:g} 0 {at - up + bow:g} "
            f"C {w * 0.09:g} {at - up + bow:g} {w * 0.14:g} {at - up:g} {w * 0.25:g} {at - up:g} "
            f"C {w * 0.44:g} {at - up:g} {w * 0.72:g} {R - up * 0.28:g} {w:g} {R:g}"
        )
        gape = dict(grin=13, open=15, sing=21).get(kind, 0)
        soft = 0.8 if s.masc else 1
        if not gape:
            seam = at + (1.8 if kind == "smile" else 0.8)
            b = at + low
            s.path(
                G(
                    f"M {-w * 0.86:g} {L + 0.8:g} C {-w * 0.45:g} {seam:g} {-w * 0.3:g} {seam:g} 0 {seam:g} "
                    f"C {w * 0.3:g} {seam:g} {w * 0.45:g} {seam:g} {w * 0.86:g} {R + 0.8:g} "
                    f"C {w * 0.62:g} {b - 1.5:g} {w * 0.34:g} {b:g} 0 {b:g} "
                    f"C {-w * 0.34:g} {b:g} {-w * 0.62:g} {b - 1.5:g} {-w * 0.86:g} {L + 0.8:g} Z"
                ),
                lip,
                soft,
            )
            s.path(
                G(
                    top + f" C {w * 0.6:g} {R + 1.5:g} {w * 0.3:g} {seam + 0.4:g} 0 {seam:g} "
                    f"C {-w * 0.3:g} {seam + 0.4:g} {-w * 0.6:g} {L + 1.5:g} {-w:g} {L:g} Z"
                ),
                dark,
                soft,
            )
            if kind == "hum":
                s.ell(*s.P(0, at + 0.8, 3), w * 0.44, 2, line)
            else:
                s.path(
                    G(
                        f"M {-w - 1.5:g} {L - 1:g} C {-w * 0.6:g} {L + 1.8:g} {-w * 0.3:g} {seam + 0.5:g} "
                        f"0 {seam:g} "
                        f"C {w * 0.3:g} {seam + 0.5:g} {w * 0.6:g} {R + 1.8:g} {w + 1.5:g} {R - 1:g}"
                    ),
                    stroke=line,
                    sw=2,
                )
            if low > 6.5:
                s.path(
                    G(
                        f"M {-w * 0.34:g} {at + low * 0.62:g} "
                        f"C {-w * 0.15:g} {at + low * 0.78:g} {w * 0.12:g} {at + low * 0.78:g} {w * 0.26:g} {at + low * 0.62:g}"
                    ),
                    stroke="#fff",
                    sw=1.8,
                    op=0.22 if s.masc else 0.5,
                )
        else:
            d = at + gape
            q = 0.55 if kind == "sing" else 0.74  # how full the lower curve is
            s.path(
                G(
                    top + f" C {w * 0.94:g} {d - gape * 0.3:g} {w * q:g} {d + low * 0.62:g} 0 {d + low * 0.62:g} "
                    f"C {-w * q:g} {d + low * 0.62:g} {-w * 0.94:g} {d - gape * 0.3:g} {-w:g} {L:g} Z"
                ),
                lip,
                soft if kind != "sing" else 1,
            )
            inner = G(
                f"M {-w * 0.88:g} {L + 1:g} C {-w * 0.5:g} {at - up * 0.1:g} {-w * 0.2:g} {at + 0.2:g} "
                f"0 {at + 0.6:g} "
                f"C {w * 0.2:g} {at + 0.2:g} {w * 0.5:g} {at - up * 0.1:g} {w * 0.88:g} {R + 1:g} "
                f"C {w * 0.84:g} {d - gape * 0.42:g} {w * q * 0.84:g} {d:g} 0 {d:g} "
                f"C {-w * q * 0.84:g} {d:g} {-w * 0.84:g} {d - gape * 0.42:g} {-w * 0.88:g} {L + 1:g} Z"
            )
            s.path(inner, "#4A1030")
            s.clip(inner)
            edge = at + (gape + 2 if kind == "grin" else 6.5)
            s.path(
                G(
                    f"M {-w:g} {at - 12:g} L {w:g} {at - 12:g} L {w * 0.9:g} {edge - 3:g} "
                    f"C {w * 0.4:g} {edge:g} {-w * 0.4:g} {edge:g} {-w * 0.9:g} {edge - 3:g} Z"
                ),
                "#FFFDFB",
            )
            if kind != "grin":
                s.ell(*s.P(0, d + 2, 3), w * 0.5, 6.5, "#E8607C")
            else:
                s.path(
                    G(
                        f"M {-w * 0.8:g} {at + gape * 0.52:g} "
                        f"C {-w * 0.3:g} {at + gape * 0.74:g} {w * 0.3:g} {at + gape * 0.74:g} {w * 0.8:g} {at + gape * 0.52:g}"
                    ),
                    stroke=line,
                    sw=1.1,
                    op=0.22,
                )
            if s.f.teeth == "gap":
                s.path(G(f"M 0 {at - 2:g} L 0 {at + 6.2:g}"), stroke="#4A1030", sw=2.2)
            if s.f.teeth == "front":
                s.path(G(f"M -6 {at - 2:g} L -5.6 {at + 9.5:g} L 5.6 {at + 9.5:g} L 6 {at - 2:g} Z"), "#FFFDFB")
                s.path(
                    G(f"M 0 {at:g} L 0 {at + 9:g} M -6.6 {at + 1:g} L -6 {at + 9:g} M 6.6 {at + 1:g} L 6 {at + 9:g}"),
                    stroke=line,
                    sw=1.1,
                    op=0.4,
                )
            s.end()
            if kind == "grin":
                s.path(
                    G(
                        f"M {-w - 2.5:g} {L - 2.5:g} "
                        f"C {-w - 1:g} {L - 1:g} {-w * 0.95:g} {L + 0.5:g} {-w * 0.88:g} {L + 1:g} "
                        f"M {w + 2.5:g} {R - 2.5:g} "
                        f"C {w + 1:g} {R - 1:g} {w * 0.95:g} {R + 0.5:g} {w * 0.88:g} {R + 1:g}"
                    ),
                    stroke=line,
                    sw=2,
                )
        if s.f.dimples and kind in ("smile", "grin", "open", "smirk"):
            s.path(
                F(
                    " ".join(
                        f"M {e * (w + 8):g} {at - 10:g} "
                        f"C {e * (w + 12):g} {at - 5:g} {e * (w + 12):g} {at + 1:g} {e * (w + 8):g} {at + 5:g}"
                        for e in (BOTH if kind != "smirk" else (1,))
                    ),
                    2,
                ),
                stroke=s.shade2,
                sw=2,
                op=0.5,
            )
        if not gape and not s.p.get("beard") and low > 5:
            s.path(
                G(
                    f"M {-w * 0.3:g} {at + low + 4.5:g} "
                    f"C {-w * 0.1:g} {at + low + 6.2:g} {w * 0.1:g} {at + low + 6.2:g} {w * 0.3:g} {at + low + 4.5:g}"
                ),
                stroke=s.shade2,
                sw=2,
                op=0.22,
            )

    # ---- eyes: drawn outwards from the nose, then mirrored and wrapped
    def eye(s, e):
        p, f = s.p, s.f
        w, up, low = f.eye
        wide = p.get("open", 1)
        up *= wide
        low *= wide * dict(smile=0.9, grin=0.78).get(p.get("mouth"), 1)
        line = mix(s.hair if lum(s.hair) < 0.45 else s.p.get("brow", s.hair), INK, 0.8)
        if p.get("glasses") == "dark":
            return
        E = lambda d: mp(d, lambda x, y: s.P(e * (f.apart + x), f.level + y - f.slant * x / w))
        px = f.peak * w
        lid = [(-w, 3), (-w + (px + w) * 0.40, -up * 0.74), (px, -up), (w - (w - px) * 0.42, -up * 0.72), (w, -1)]
        join = lambda P: smooth(P)
        back = lambda P: f"L{xy(P[-1])}" + smooth(P[::-1])
        if p.get("closed") or p.get("wink") == e:
            return s.shut(e, E, w, line, p.get("closed") == 2)
        if p.get("shadow"):
            s.path(
                E(
                    f"M {-w:g} 0 "
                    f"C {-w * 0.75:g} {-up - 7:g} {w * 0.5:g} {-up - 11:g} {w * 1.5:g} {-up * 0.5 - 6:g} "
                    f"C {w * 1.25:g} -6 {w * 1.1:g} 0 {w:g} 1 L 4 {-up + 2:g} Z"
                ),
                p["shadow"],
                0.45,
            )
        floor = [(w, -1), (w * 0.62, low * 0.62), (0, low), (-w * 0.62, low * 0.72), (-w, 3)]
        white = E(f"M{xy(lid[0])}" + join(lid) + join(floor) + "Z")
        s.path(white, mix("#FFFFFF", s.shade, 0.10))
        s.clip(white)
        gx, gy = p.get("gaze", (0, 0))
        r = f.iris
        x, y = s.P(e * f.apart + gx + e * px * 0.12, f.level + gy + (low - up) * 0.5 + 1.2)
        t = math.cos(s.ta + e * 0.22)
        c = p.get("iris", "#6A4A38")
        s.ell(
            x,
            y,
            r * t,
            r * 1.1,
            s.lin([(0, mix(c, INK, 0.82)), (0.42, mix(c, INK, 0.30)), (1, mix(c, "#FFFFFF", 0.30))]),
            1,
            f'stroke="{mix(c, INK, 0.7)}" stroke-width="1.4"',
        )
        k = r / 13.8
        s.path(
            f"M{x - 8 * t * k:.1f} {y + 6 * k:.1f}"
            f"C{x - 5 * t * k:.1f} {y + 13 * k:.1f} {x + 5 * t * k:.1f} {y + 13 * k:.1f} {x + 8 * t * k:.1f} {y + 6 * k:.1f}"
            f"C{x + 4 * t * k:.1f} {y + 9 * k:.1f} {x - 4 * t * k:.1f} {y + 9 * k:.1f} {x - 8 * t * k:.1f} {y + 6 * k:.1f}Z",
            mix(c, "#FFFFFF", 0.65),
            0.9,
        )
        s.ell(x, y, 5.4 * t * k, 6.2 * k, INK)
        s.path(
            E(f"M{-w - 4:.1f} {-up - 8:.1f}" + f"L{w + 8:g} {-up - 8:g}" + back([(a, b + 5) for a, b in lid]) + "Z"),
            mix(s.deep, INK, 0.4),
            0.34,
        )
        s.end()
        s.ell(x - 4.4 * k, y - 4.6 * k, 3.7 * k, 4.2 * k)
        s.ell(x + 4.6 * k, y + 4.8 * k, 1.9 * k, fill="#fff", op=0.9)
        th = f.liner
        edge = [
            (-w - 0.6, 4),
            (lid[1][0] - 0.8, lid[1][1] - th * 0.62),
            (px, -up - th),
            (lid[3][0] + 1.6, lid[3][1] - th * 1.15),
        ]
        out = (w + (8.5 if f.lashes == 1 else 3), -(7.5 if f.lashes == 1 else 3.2))
        s.path(E(f"M{xy(edge[0])}" + join(edge + [out]) + f"L{xy(lid[-1])}" + join(lid[::-1]) + "Z"), line)
        if f.lashes > 1:  # single ones, bent upwards
            s.path(
                E(
                    "".join(
                        f"M {x:g} {y:g} "
                        f"C {x + l * 0.5:g} {y - 0.5:g} {x + l * 0.9:g} {y - h * 0.4:g} {x + l:g} {y - h:g} "
                        f"C {x + l * 1.05:g} {y - h * 0.2:g} {x + l * 0.8:g} {y + 2.2:g} {x + 1.5:g} {y + 3:g} "
                        "Z"
                        for x, y, l, h in (
                            (w * 0.45, -up * 0.72 - th, 6.5, 7),
                            (w * 0.74, -up * 0.5 - th, 8.5, 6.5),
                            (w * 0.98, -5, 9, 5),
                        )[3 - f.lashes :]
                    )
                ),
                line,
            )
        s.path(E(f"M{xy(floor[0])}" + join(floor[:4])), stroke=line, sw=1.4, op=0.5)
        # the fold of the lid
        if f.fold == "hood":
            H = [
                (-w - 2, 0),
                (-w * 0.5, -up * 0.86 - th),
                (px, -up - th * 0.9),
                (w * 0.62, -up * 0.62 - th),
                (w + 8, 3),
            ]
            s.path(E(f"M{xy(H[0])}" + join(H) + back([(a, b - 7.5) for a, b in H]) + "Z"), mix(s.skin, s.shade, 0.5))
            s.path(E(f"M{xy(H[0])}" + join(H)), stroke=s.deep, sw=1.7, op=0.65)
        elif f.fold != "none":
            g = 2.8 if f.fold == "low" else 6
            F_ = [
                (lid[1][0] - 2, lid[1][1] - th - g * 0.7),
                (px, -up - th - g),
                (lid[3][0] + 3, lid[3][1] - th - g),
                (w + 4, -th - g * 0.9),
            ]
            s.path(E(f"M{xy(F_[0])}" + join(F_)), stroke=s.deep, sw=1.7, op=0.6)
        if f.bags:
            s.path(
                E(
                    f"M {-w * 0.8:g} {low + 3:g} "
                    f"C {-w * 0.3:g} {low + 9:g} {w * 0.4:g} {low + 9:g} {w * 0.9:g} {low + 2:g}"
                ),
                stroke=s.shade2,
                sw=1.8,
                op=0.45 * f.bags,
            )

    def shut(s, e, E, w, line, down):
        if down:  # lids lowered: singing
            s.path(
                E(
                    f"M {-w:g} -2 C {-w * 0.7:g} -16 {w * 0.55:g} -18 {w * 1.12:g} -4 "
                    f"C {w * 0.75:g} 8 {-w * 0.5:g} 9 {-w:g} -2 Z"
                ),
                mix(s.p.get("shadow", s.shade), s.skin, 0.3),
                0.5,
            )
            s.path(
                E(
                    f"M {-w - 0.5:g} -1 C {-w * 0.5:g} 9.5 {w * 0.55:g} 10 {w * 1.16:g} -5 "
                    f"C {w * 1.12:g} 1 {w * 0.95:g} 6 {w * 0.7:g} 8.6 "
                    f"C {w * 0.25:g} 13 {-w * 0.6:g} 10.5 {-w - 0.5:g} -1 Z"
                ),
                line,
            )
            if s.f.lashes:
                s.path(
                    E(f"M {w * 0.7:g} 6 L {w * 1.1:g} 11.5 M {w * 0.98:g} 1 L {w * 1.42:g} 4.5"), stroke=line, sw=2.2
                )
        else:
            s.path(
                E(
                    f"M {-w:g} 4 C {-w * 0.68:g} -8 {w * 0.55:g} -10 {w * 1.08:g} 2 "
                    f"C {w * 0.55:g} -3 {-w * 0.5:g} -3 {-w:g} 4 Z"
                ),
                line,
            )
            if s.f.lashes:
                s.path(E(f"M {w * 0.66:g} -2 L {w * 1.36:g} -6 L {w * 1.08:g} 3 Z"), line)

    def brow(s, e):
        f = s.f
        c = mix(s.p.get("brow", s.hair), INK, 0.35)
        at = lambda x, y: s.P(e * (f.apart + x), f.level + y)
        lift = dict(smile=1.5, grin=3, open=3.6, sing=3).get(s.p.get("mouth"), 0)  # a brow joins in
        B = [(x, y - lift * (1 - x / 42), t) for x, y, t in f.brow]
        x, y, t = B[0]
        B.insert(0, (x - t * 0.8, y + 0.6, t * 0.35))
        top = [(x, y - t) for x, y, t in B]
        low = [(x, y + t) for x, y, t in B][::-1]
        s.path(mp(f"M{xy(top[0])}" + smooth(top) + f"L{xy(low[0])}" + smooth(low) + "Z", at), c, 0.95)
        if s.p.get("slit") == e:
            x, y, t = B[3]
            s.path(
                mp(
                    f"M {x - 1:g} {y - t - 3:g} L {x + 4:g} {y - t - 3:g} L {x + 1:g} {y + t + 3:g} "
                    f"L {x - 4:g} {y + t + 3:g} Z",
                    at,
                ),
                s.skin,
            )

    # ---- what time, the sun and the make-up box add
    def lines(s, age):
        """Signs of a life well laughed: folds beside the mouth, fine lines at the eyes, then the forehead."""
        c = s.shade2
        w, low, _ = s.f.nose
        W, at = s.f.mouth[:2]
        x = s.f.apart
        ew = s.f.eye[0]
        for e in BOTH:
            s.path(
                s.F(
                    f"M {e * (w + 6):g} {low - 4:g} "
                    f"C {e * (W + 5):g} {low + 3:g} {e * (W + 9):g} {at - 6:g} {e * (W + 8):g} {at + 3:g}",
                    4,
                ),
                stroke=c,
                sw=1.8,
                op=0.22 + 0.12 * age,
            )
            s.path(
                s.F(f"M {e * (x - 12):g} 17 C {e * (x - 4):g} 21 {e * (x + 6):g} 20 {e * (x + 15):g} 15"),
                stroke=c,
                sw=1.5,
                op=0.2 + 0.1 * age,
            )
            if age > 1:
                s.path(
                    s.F(
                        f"M {e * (x + ew + 5):g} -3 L {e * (x + ew + 12):g} -8 M {e * (x + ew + 5):g} 3 "
                        f"L {e * (x + ew + 13):g} 3.5 M {e * (x + ew + 4):g} 8 L {e * (x + ew + 10):g} 13"
                    ),
                    stroke=c,
                    sw=1.4,
                    op=0.42,
                )
            if age > 2:
                s.path(
                    s.F(
                        f"M {e * (W + 4):g} {at + 6:g} "
                        f"C {e * (W + 7):g} {at + 12:g} {e * (W + 7):g} {at + 18:g} {e * (W + 3):g} {at + 23:g}",
                        3,
                    ),
                    stroke=c,
                    sw=1.6,
                    op=0.35,
                )
        if age > 1:
            s.path(s.F("M -30 -56 C -12 -61 12 -61 30 -56 M -22 -48 C -8 -52 8 -52 22 -48"), stroke=c, sw=1.4, op=0.3)

    def marks(s):
        p = s.p
        for k in p.get("marks", "").split():
            if k == "freckles":
                for x, y in (
                    (-50, 23),
                    (-43, 28),
                    (-36, 23),
                    (-29, 29),
                    (29, 29),
                    (36, 23),
                    (43, 28),
                    (50, 23),
                    (-40, 19),
                    (40, 19),
                    (-4, 24),
                    (6, 21),
                ):
                    a, b = s.P(x, y)
                    s.ell(a, b, 1.3, fill=s.deep, op=0.5)
            if k == "mole":
                a, b = s.P(-26, 50)
                s.ell(a, b, 1.9, fill=s.deep, op=0.9)
            if k == "mole2":
                a, b = s.P(-44, 17)
                s.ell(a, b, 1.8, fill=s.deep, op=0.9)
            if k == "gems":
                for i, x in enumerate((-54, -46, -37, 37, 46, 54)):
                    a, b = s.P(x, 18 + (3.4 if i in (1, 4) else 0))
                    s.path(f"M{a:.1f} {b - 3:.1f}l2.8 3.4l-2.8 3.4l-2.8 -3.4Z", mix(p["rim"][i > 2], "#FFFFFF", 0.45))
                    s.ell(a - 0.6, b - 0.8, 0.9)
            if k == "star":
                a, b = s.P(-46, 28)
                s.path(star(a, b, 8.5, 3.8), p["rim"][0])
                a, b = s.P(-33, 34)
                s.path(star(a, b, 4, 1.8), "#fff")
            if k == "stripe":
                s.path(s.F("M 28 22 L 62 12 L 62 18 L 28 28 Z"), p["rim"][0], 0.95)
                s.path(s.F("M 31 32 L 60 23 L 60 26 L 31 35 Z"), "#fff", 0.95)
            if k == "scar":
                s.path(
                    s.F("M 40 18 L 52 34 M 41 27 L 48 22 M 46 33 L 53 28"),
                    stroke=mix(s.skin, "#FFFFFF", 0.4),
                    sw=2,
                    op=0.8,
                )
            if k == "ink":
                s.path(s.F("M -56 20 C -48 18 -42 24 -38 30 C -44 28 -50 26 -56 20 Z"), "#2A3A8A", 0.8)
                a, b = s.P(-36, 37)
                s.ell(a, b, 2, fill="#2A3A8A", op=0.8)
            if k == "heart":
                a, b = s.P(-46, 27)
                s.path(
                    mp(
                        "M 0 6 C -9 0 -7 -7 -3 -6 C -1 -6 0 -4 0 -3 C 0 -4 1 -6 3 -6 C 7 -7 9 0 0 6 Z",
                        lambda x, y: (a + x * 1.4, b + y * 1.4),
                    ),
                    s.p["rim"][0],
                )
            if k == "plaster":
                x, y = s.P(0, 18, 14)
                c = mix(p["rim"][0], "#FFFFFF", 0.1)
                s.raw(
                    f'<g transform="rotate(-6 {x:.1f} {y:.1f})">'
                    f'<rect x="{x - 20:.1f}" y="{y - 6.5:.1f}" width="40" height="13" rx="6.5" fill="{c}"/>'
                    f'<path d="M{x - 7:.1f} {y - 6.5:.1f}v13M{x + 7:.1f} {y - 6.5:.1f}'
                    f'v13" stroke="{mix(c, INK, 0.35)}" stroke-width="1.6"/></g>'
                )

    def beard(s, kind):
        hair = s.p.get("brow", s.hair)
        f = s.f
        at = f.mouth[1]
        low = f.length
        if kind == "long":
            return s.longbeard()
        if kind == "mous":
            return s.moustache(mix(hair, INK, 0.25), 0.74)
        c = mix(hair, INK, 0.30 if lum(hair) < 0.5 else 0.12) if kind != "stubble" else mix(s.shade2, s.hair, 0.4)
        s.clip(s.facepath)
        top = at - 13.5
        full = (
            f"M -96 -24 L {-f.cheek:g} -22 C {-f.cheek:g} 0 {-f.cheek + 6:g} 22 {-f.jaw + 2:g} {top - 14:g} "
            f"C -46 {top - 5:g} -34 {top - 2:g} -24 {top:g} C -16 {top - 2:g} -8 {top - 3:g} 0 {top - 0.5:g} "
            f"C 8 {top - 3:g} 16 {top - 2:g} 24 {top:g} "
            f"C 34 {top - 2:g} 46 {top - 5:g} {f.jaw - 2:g} {top - 14:g} "
            f"C {f.cheek - 6:g} 22 {f.cheek:g} 0 {f.cheek:g} -22 L 96 -24 L 96 {low + 24:g} L -96 {low + 24:g} Z"
        )
        goatee = (
            f"M -25 {at - 4:g} C -25 {at - 13:g} -14 {at - 16:g} 0 {at - 14:g} "
            f"C 14 {at - 16:g} 25 {at - 13:g} 25 {at - 4:g} C 27 {at + 13:g} 22 {low - 5:g} 14 {low + 8:g} "
            f"L -14 {low + 8:g} C -22 {low - 5:g} -27 {at + 13:g} -25 {at - 4:g} Z"
        )
        d = s.F(goatee if kind == "goatee" else full)
        s.path(
            d,
            (
                s.lin([(0, c, 0.35), (0.35, c, 0.9), (1, mix(c, INK, 0.35), 0.96)], 0, -24, 0, low, True)
                if kind != "stubble"
                else s.lin([(0.4, c, 0), (0.78, c, 0.22), (1, c, 0.40)], 0, 0, 0, low, True)
            ),
        )
        s.end()
        if kind in ("full", "goatee") and s.p.get("mous"):
            s.moustache(mix(c, "#FFFFFF", 0.08))

    def moustache(s, c, q=1):
        y0 = s.f.mouth[1] - 10.5
        s.path(
            s.F(
                mp(
                    "M 0 50 C -7 45 -19 46 -27 54 C -31 61 -34 60 -37 57 C -35 67 -25 68 -18 62 "
                    "C -11 58 -5 56 0 55 C 5 56 11 58 18 62 C 25 68 35 67 37 57 C 34 60 31 61 27 54 "
                    "C 19 46 7 45 0 50 Z",
                    lambda x, y: (x * (0.3 + 0.7 * q), y0 + (y - 53) * q),
                ),
                5,
            ),
            c,
        )

    def longbeard(s):
        """A beard that leaves the face: drawn over chin and neck."""
        f = s.f
        c = s.p["brow"]
        L = f.length + s.p.get("blen", 46)
        F = s.F
        k = mix(c, INK, 0.3)
        x = f.cheek + 3
        j = max(f.jaw, 58) + 4
        t = f.mouth[1] - 13.5
        s.path(
            F(
                f"M {-x:g} -26 L {-x + 7:g} -24 C {-x + 8:g} 0 {-x + 12:g} 20 {-52:g} {t - 16:g} "
                f"C -45 {t - 6:g} -34 {t - 1:g} -24 {t + 1:g} C -16 {t - 1:g} -8 {t - 2:g} 0 {t:g} "
                f"C 8 {t - 2:g} 16 {t - 1:g} 24 {t + 1:g} C 34 {t - 1:g} 45 {t - 6:g} {52:g} {t - 16:g} "
                f"C {x - 12:g} 20 {x - 8:g} 0 {x - 7:g} -24 L {x:g} -26 C {x + 3:g} 20 {x - 1:g} 60 {j:g} 84 "
                f"C {j - 9:g} 110 24 {L - 2:g} 4 {L:g} C -20 {L - 2:g} {-j + 9:g} 110 {-j:g} 84 "
                f"C {-x + 1:g} 60 {-x - 3:g} 20 {-x:g} -26 Z"
            ),
            s.lin([(0, k, 0.5), (0.3, c), (1, mix(c, INK, 0.28))], 0, -24, 0, L, True),
        )
        for x in (-46, -30, -14, 2, 18, 34, 48):
            s.path(
                F(
                    f"M {x:g} {78 - abs(x) * 0.5:g} "
                    f"C {x * 1.02 + 3:g} {92:g} {x * 0.8:g} {L - 34:g} {x * 0.55:g} {L - 14 - abs(x) * 0.4:g}"
                ),
                stroke=k,
                sw=1.8,
                op=0.5,
            )
        s.moustache(mix(c, "#FFFFFF", 0.25))

    def glasses(s):
        p, f = s.p, s.f
        c = p.get("framec", p["rim"][0])
        k = p["glasses"]
        own = "framec" in p
        edge = mix(c, "#FFFFFF", 0.08 if own else 0.45)
        X = f.apart + 0.5
        at = lambda e: lambda x, y: s.P(e * (X + x), f.level + y, 8)
        d = dict(
            cat="M -25 -14 C -8 -20 14 -20 30 -17 C 29 6 20 20 2 20 C -16 20 -25 8 -25 -14 Z",
            round="M -26 1 C -26 -29 27 -29 27 1 C 27 30 -26 30 -26 1 Z",
            dark="M -27 -15 C -8 -20 14 -20 31 -17 C 33 4 24 21 4 21 C -16 21 -27 8 -27 -15 Z",
            square="M -26 -14 C -10 -17 14 -17 29 -14 C 30 4 28 16 22 17 C 8 19 -8 19 -20 17 C -26 15 -27 2 -26 -14 Z",
            half="M -25 4 L 27 4 C 28 18 18 25 2 25 C -14 25 -26 18 -25 4 Z",
        )[k]
        for e in BOTH:
            D = mp(d, at(e))
            s.path(
                D,
                (
                    s.lin([(0, "#171026"), (0.55, "#2A1C46"), (1, mix(p["rim"][1], INK, 0.25))])
                    if k == "dark"
                    else s.lin([(0, "#E6F2FF" if own else c, 0.10 if own else 0.22), (1, p["rim"][1], 0.06)])
                ),
            )
            s.path(D, stroke=edge, sw=3)
            s.path(
                mp("M -14 -10 L -4 -14 L -16 8 L -20 4 Z", lambda x, y: s.P(X * e + x, f.level + y, 8)), "#fff", 0.35
            )
        q = X - 24
        s.path(
            s.F(f"M {-q:g} {f.level - 6:g} C -5 {f.level - 11:g} 5 {f.level - 11:g} {q:g} {f.level - 6:g}", 12),
            stroke=edge,
            sw=3,
        )


FACES = dict(
    # Aurora Nine
    ilsabet=Face(  # calm before every song: a long soft oval, lids that take their time
        cheek=70,
        jaw=54,
        jaw_at=60,
        chin=22,
        length=100,
        eye=(22, 12.5, 9),
        apart=35,
        slant=1,
        peak=-0.05,
        iris=13,
        liner=3.6,
        lashes=1,
        brow=((-19, -25, 2.2), (-3, -28, 2.8), (14, -29, 2.2), (28, -23, 0.5)),
        nose=(8.5, 44, 0.9),
        mouth=(17, 66, 5, 9.5, 1.8, 0.6),
    ),
    norrin=Face(  # clear and cool: ice-cut cheekbones, narrow eyes without a fold
        temple=71,
        cheek=69,
        cheek_at=14,
        jaw=46,
        jaw_at=60,
        chin=15,
        length=104,
        eye=(20, 8, 6),
        apart=33,
        slant=4,
        iris=10.5,
        fold="none",
        liner=2.8,
        brow=((-17, -20, 1.8), (0, -24, 2.2), (16, -27, 1.8), (28, -24, 0.4)),
        nose=(7.5, 47, 1.3),
        mouth=(15, 69, 4, 6, 1.4, -1),
        hollow=1,
        flush=0.5,
    ),
    vessaly=Face(  # the big voice: high cheekbones, cat eyes, a proud arch above
        temple=70,
        cheek=74,
        cheek_at=6,
        jaw=52,
        jaw_at=56,
        chin=18,
        length=99,
        eye=(24, 13, 8.5),
        apart=37,
        slant=6,
        peak=0.25,
        iris=12.5,
        liner=4.4,
        lashes=1,
        brow=((-18, -28, 2), (0, -34, 3), (16, -38, 2.4), (31, -30, 0.5)),
        nose=(12.5, 43, 1),
        mouth=(20, 65, 8, 11, 2.4, 1),
        hollow=0.7,
    ),
    toma=Face(  # the joker: round, ears like handles, a gap in the grin
        temple=75,
        cheek=75,
        cheek_at=20,
        jaw=64,
        jaw_at=60,
        chin=30,
        length=93,
        ears=1.45,
        eye=(19, 14, 12),
        apart=34,
        slant=-3,
        peak=-0.1,
        fold="low",
        liner=3,
        brow=((-18, -24, 4), (-2, -30, 4.6), (14, -29, 3.8), (26, -20, 1)),
        nose=(13, 41, 0.8),
        tip="bulb",
        mouth=(22, 62, 4.5, 7, 1.2, 2),
        teeth="gap",
        dimples=True,
        flush=1.6,
    ),
    ysenne=Face(  # dances half asleep: pale brows, far eyes that droop, a tiny mouth
        temple=75,
        cheek=75,
        cheek_at=22,
        jaw=61,
        chin=22,
        length=91,
        eye=(21, 16, 13),
        apart=39,
        level=2,
        slant=-4,
        peak=-0.15,
        iris=14.5,
        liner=2.8,
        lashes=2,
        brow=((-16, -31, 1.6), (0, -34, 2), (14, -32, 1.6), (25, -26, 0.4)),
        nose=(7, 36, 0.5),
        tip="snub",
        mouth=(13, 58, 5, 7.5, 2, 0.8),
        flush=1.4,
    ),
    bastian=Face(  # the deep hum: a jaw to lean on, small warm eyes
        temple=76,
        cheek=75,
        jaw=69,
        jaw_at=62,
        chin=38,
        length=102,
        eye=(18, 9.5, 7.5),
        apart=33,
        slant=0,
        iris=11,
        fold="low",
        liner=3,
        deep=0.7,
        brow=((-21, -19, 4.4), (-3, -22, 5.2), (14, -24, 4), (26, -17, 1)),
        nose=(16, 45, 1.1),
        tip="flat",
        mouth=(23, 68, 6, 9, 1.4, 1.6),
    ),
    solenne=Face(  # warms the coldest hall: full cheeks, heavy lids, a high brow
        temple=75,
        cheek=75,
        cheek_at=24,
        jaw=62,
        jaw_at=62,
        chin=25,
        eye=(23, 14, 10),
        apart=38,
        slant=1.5,
        peak=0,
        liner=4,
        lashes=2,
        deep=0.4,
        brow=((-18, -30, 1.8), (0, -37, 2.4), (15, -37, 2), (28, -29, 0.4)),
        nose=(14, 42, 0.7),
        tip="bulb",
        mouth=(19, 64, 8.5, 12, 2.6, 1.5),
        teeth="gap",
    ),
    # Neon Orchard
    pomelline=Face(  # giggles at every record: a heart with fox eyes
        temple=73,
        cheek_at=12,
        jaw=48,
        jaw_at=52,
        chin=12,
        length=90,
        eye=(21, 15, 9),
        apart=35,
        slant=7,
        peak=0.3,
        iris=13,
        liner=4,
        lashes=3,
        brow=((-15, -31, 3), (0, -35, 3.2), (12, -37, 2.2), (21, -35, 0.5)),
        nose=(7.5, 37, 0.6),
        tip="snub",
        mouth=(20, 60, 4, 6.5, 1.8, 3.5),
        dimples=True,
        flush=1.3,
    ),
    quillon=Face(  # everybody's friend: long, freckled, eyes of a good dog
        temple=70,
        cheek=68,
        cheek_at=16,
        jaw=54,
        jaw_at=66,
        chin=22,
        length=106,
        ears=1.5,
        eye=(21, 15, 12),
        apart=34,
        slant=-5,
        peak=-0.2,
        iris=12.5,
        fold="low",
        liner=2.6,
        brow=((-15, -31, 2.6), (0, -33, 3), (14, -29, 2.6), (26, -20, 0.6)),
        nose=(10.5, 50, 1.4),
        tip="bulb",
        mouth=(24, 72, 3.5, 5.5, 1, 2.4),
    ),
    marisol=Face(  # dances with her eyes first: an eagle's nose, amber under dark brows
        temple=72,
        cheek=75,
        cheek_at=8,
        jaw=60,
        chin=20,
        length=98,
        eye=(23, 11.5, 8.5),
        apart=35,
        slant=4,
        peak=0.15,
        iris=12.5,
        fold="low",
        liner=4.4,
        lashes=1,
        deep=0.8,
        brow=((-20, -22, 3.2), (-2, -30, 4), (14, -33, 3), (29, -24, 0.6)),
        nose=(11, 46, 1.5),
        tip="hump",
        mouth=(20, 67, 7, 11, 2.4, 1),
    ),
    dex=Face(  # a tall tale: everything close together, and a long way down
        temple=70,
        cheek=68,
        cheek_at=20,
        jaw=63,
        jaw_at=70,
        chin=32,
        length=107,
        ears=1.2,
        eye=(17, 13, 10),
        apart=30,
        slant=0,
        iris=11.5,
        liner=2.8,
        brow=((-14, -30, 2.4), (0, -35, 2.8), (13, -34, 2.4), (23, -27, 0.6)),
        nose=(15, 47, 0.9),
        tip="bulb",
        mouth=(23, 71, 7, 9, 1.6, 2.4),
    ),
    clemary=Face(  # an apple with two front teeth
        temple=76,
        cheek=76,
        cheek_at=24,
        jaw=63,
        jaw_at=56,
        chin=20,
        length=87,
        eye=(21, 19, 14),
        apart=35,
        level=1,
        slant=0,
        peak=0,
        iris=15.5,
        liner=3.6,
        lashes=2,
        brow=((-13, -36, 2.4), (0, -40, 2.6), (11, -38, 2), (19, -33, 0.6)),
        nose=(6.5, 35, 0.4),
        tip="snub",
        mouth=(14, 56, 4, 6, 1.6, 2),
        teeth="front",
        flush=1.7,
    ),
    # Velvet Static
    saffira=Face(  # looks down a long nose, and may
        temple=68,
        cheek=67,
        jaw=47,
        jaw_at=60,
        chin=11,
        length=107,
        eye=(23, 8.5, 6.5),
        apart=33.5,
        slant=7,
        peak=0.2,
        iris=11.5,
        fold="hood",
        liner=5,
        lashes=1,
        brow=((-19, -22, 1.4), (0, -33, 1.9), (14, -39, 1.5), (29, -31, 0.3)),
        nose=(7, 48, 1.4),
        mouth=(13.5, 69, 6, 7, 3, -1.5),
        hollow=1.1,
        flush=0.5,
    ),
    rook=Face(  # sand and smoke: slept little, broke his nose once, says nothing of it
        temple=75,
        cheek=73,
        jaw=69,
        jaw_at=66,
        chin=34,
        length=104,
        cleft=True,
        eye=(18.5, 7.5, 7),
        apart=33,
        slant=-1,
        peak=-0.2,
        iris=10.5,
        fold="hood",
        liner=3,
        bags=1,
        deep=1,
        brow=((-21, -15, 4), (-2, -19, 5), (14, -21, 3.8), (27, -15, 1)),
        nose=(12.5, 46, 1.7),
        tip="broken",
        mouth=(22, 70, 3.5, 6.5, 1, -0.5),
        hollow=0.6,
        flush=0.4,
    ),
    oriah=Face(  # all warmth: wide cheeks, the fullest lips of the cast
        temple=75,
        cheek=77,
        cheek_at=14,
        jaw=67,
        jaw_at=60,
        chin=30,
        length=98,
        eye=(23, 15, 9.5),
        apart=37,
        slant=4,
        liner=4.6,
        lashes=3,
        brow=((-20, -27, 2.6), (-2, -37, 3.6), (14, -39, 2.6), (29, -29, 0.5)),
        nose=(16, 42, 0.9),
        tip="flat",
        mouth=(22, 64, 9.5, 13, 2.4, 1.4),
        dimples=True,
    ),
    lucan=Face(  # a gentleman with a sad song: long, hollow, an old family's nose
        temple=70,
        cheek=67,
        cheek_at=12,
        jaw=52,
        jaw_at=68,
        chin=19,
        length=111,
        eye=(20, 9.5, 8),
        apart=32,
        slant=-5,
        peak=-0.25,
        iris=11,
        fold="hood",
        liner=2.8,
        bags=0.8,
        deep=0.6,
        brow=((-17, -29, 2.2), (-1, -28, 3), (14, -24, 2.6), (27, -16, 0.6)),
        nose=(10, 53, 2),
        tip="hump",
        mouth=(16, 73, 4, 6.5, 1.6, -0.4),
        hollow=0.8,
        flush=0.5,
        age=1,
    ),
    # Paper Comet
    wrenna=Face(  # folds wings and flies them: a stubborn jaw, ginger brows, freckles
        cheek=73,
        cheek_at=16,
        jaw=66,
        jaw_at=62,
        chin=27,
        length=98,
        eye=(19, 14, 10.5),
        apart=36,
        slant=1.5,
        iris=12.5,
        liner=3,
        brow=((-17, -26, 3.6), (0, -29, 4), (14, -29, 3.2), (25, -24, 1)),
        nose=(10, 41, 0.9),
        tip="snub",
        mouth=(23, 64, 4, 7, 1.4, 3),
        teeth="gap",
        flush=1.4,
    ),
    kitsel=Face(  # ran up all the stairs: no chin yet, and eyes for two
        temple=76,
        cheek=74,
        cheek_at=18,
        jaw=54,
        jaw_at=50,
        chin=11,
        length=84,
        eye=(22, 20, 15),
        apart=37,
        level=4,
        slant=2,
        iris=17,
        lashes=3,
        brow=((-10, -39, 1.8), (1, -41, 2), (10, -39, 1.6), (17, -35, 0.5)),
        nose=(5, 36, 0.3),
        tip="snub",
        mouth=(12.5, 57, 3, 5, 1.2, 1.5),
        flush=1.7,
    ),
    emeric=Face(  # draws maps at night: tired lids, brows that meet, a nose for the way
        temple=72,
        cheek=69,
        jaw=60,
        jaw_at=68,
        chin=26,
        length=106,
        ears=1.2,
        eye=(18.5, 9, 8),
        apart=31.5,
        slant=-2,
        iris=11,
        fold="hood",
        bags=0.6,
        deep=0.5,
        brow=((-23, -23, 3.4), (-4, -25, 4.6), (13, -27, 3.8), (26, -20, 1)),
        nose=(14, 51, 1.9),
        tip="bulb",
        mouth=(18, 72, 4, 7, 1.4, 0.4),
        flush=0.6,
    ),
    # Thirteen Lanterns
    hanae=Face(  # the evening bell: a quiet moon
        temple=73,
        cheek=74,
        cheek_at=20,
        jaw=57,
        chin=19,
        length=95,
        eye=(21.5, 8.5, 7),
        apart=36.5,
        slant=3,
        peak=0,
        iris=11.5,
        fold="none",
        liner=4,
        lashes=1,
        brow=((-14, -25, 1.8), (0, -29, 2.2), (13, -29, 1.8), (24, -25, 0.4)),
        nose=(8, 41, 0.5),
        mouth=(12, 61, 5.5, 7.5, 2.6, 0.8),
        flush=1.1,
    ),
    jorund=Face(  # beats drums and iron: eyes deep under one heavy line, wind in his cheeks
        temple=76,
        cheek=76,
        jaw=70,
        jaw_at=62,
        chin=40,
        length=102,
        ears=1.15,
        eye=(16.5, 8, 6.5),
        apart=34,
        iris=9.8,
        fold="hood",
        liner=2.4,
        deep=1,
        brow=((-22, -17, 4.6), (-3, -19, 5.6), (13, -23, 4.4), (27, -18, 1.2)),
        nose=(14.5, 45, 1.5),
        tip="broken",
        mouth=(20, 67, 4, 7, 1, 1),
        flush=1.5,
    ),
    tamsa=Face(  # first at every party: wide, bright, a gap for whistling
        temple=76,
        cheek=77,
        cheek_at=18,
        jaw=65,
        jaw_at=56,
        length=90,
        eye=(21, 17, 11.5),
        apart=38,
        slant=4.5,
        peak=0.15,
        iris=14.5,
        lashes=2,
        brow=((-16, -32, 2.8), (0, -38, 3), (13, -37, 2.4), (24, -30, 0.6)),
        nose=(12.5, 38, 0.6),
        tip="bulb",
        mouth=(21, 58, 5.5, 8, 1.8, 3),
        teeth="gap",
        dimples=True,
    ),
    odalric=Face(  # the slow smile: long as an evening, lids half down
        temple=71,
        cheek=71,
        cheek_at=4,
        jaw=54,
        jaw_at=66,
        chin=20,
        length=109,
        eye=(22.5, 9, 8),
        apart=36,
        slant=1,
        peak=0,
        iris=12,
        fold="hood",
        liner=3,
        deep=0.5,
        brow=((-17, -27, 2), (0, -32, 2.4), (15, -32, 2), (27, -25, 0.5)),
        nose=(14, 50, 1.2),
        mouth=(23, 74, 7, 10, 1.8, 1.6),
        hollow=1,
    ),
    fenrisa=Face(  # half a wolf: a hard jaw, green slits, a wide crooked mouth
        temple=73,
        cheek=74,
        cheek_at=6,
        jaw=65,
        jaw_at=62,
        chin=19,
        length=101,
        eye=(22, 11, 7),
        apart=35.5,
        slant=8,
        peak=0.25,
        iris=11.8,
        fold="low",
        liner=4,
        lashes=1,
        deep=0.4,
        brow=((-20, -21, 3), (-2, -27, 3.6), (14, -32, 2.8), (28, -28, 0.6)),
        nose=(9.5, 46, 1.5),
        mouth=(23, 68, 4.5, 7, 1.8, 1),
        hollow=0.6,
    ),
    mirovane=Face(  # leads the others home, and has done so for long
        temple=72,
        cheek=73,
        cheek_at=24,
        jaw=62,
        jaw_at=66,
        chin=24,
        eye=(18.5, 9, 8),
        apart=35,
        slant=-4,
        iris=11,
        fold="hood",
        liner=2.6,
        bags=1,
        brow=((-16, -26, 1.6), (0, -30, 2), (13, -28, 1.6), (24, -21, 0.4)),
        nose=(11, 45, 1.1),
        tip="bulb",
        mouth=(17, 65, 3.5, 5.5, 1.4, 1),
        flush=1.1,
        age=3,
    ),
    dagolin=Face(  # an imp on a tightrope: ears, arches, a pointed chin
        temple=72,
        cheek=70,
        cheek_at=4,
        jaw=46,
        jaw_at=54,
        chin=12,
        length=98,
        ears=1.6,
        eye=(20.5, 14, 9),
        apart=33.5,
        slant=5,
        peak=0.2,
        iris=12.5,
        liner=3.2,
        brow=((-16, -29, 3.4), (0, -36, 3.8), (12, -37, 3), (23, -29, 0.8)),
        nose=(9.5, 43, 1.2),
        tip="snub",
        mouth=(24, 65, 4, 6, 1.4, 4),
        dimples=True,
    ),
    yulienka=Face(  # reads between the songs: small eyes, worried brows, a long egg
        temple=70,
        cheek=68,
        cheek_at=22,
        jaw=56,
        jaw_at=62,
        chin=20,
        length=99,
        eye=(16, 12, 9),
        apart=31.5,
        slant=-2,
        iris=11.5,
        liner=2.6,
        brow=((-12, -34, 1.8), (0, -34, 2.2), (12, -30, 1.8), (21, -25, 0.5)),
        nose=(8.5, 47, 1),
        mouth=(12.5, 66, 4.5, 6.5, 2, 0.6),
        teeth="front",
        flush=1.2,
    ),
    perrowan=Face(  # sways like his boat: everything has slid a little towards the sea
        temple=73,
        cheek=70,
        cheek_at=14,
        jaw=60,
        jaw_at=70,
        chin=24,
        length=108,
        ears=1.3,
        eye=(19, 8.5, 8),
        apart=33,
        slant=-6,
        peak=-0.3,
        iris=10.8,
        fold="hood",
        bags=1,
        deep=0.5,
        brow=((-18, -27, 3), (-1, -28, 4), (14, -24, 3.4), (27, -14, 1)),
        nose=(13.5, 52, 1.8),
        tip="hump",
        mouth=(19, 72, 3.5, 6, 1, 1),
        hollow=0.5,
        flush=1.3,
        age=3,
    ),
    ottavelle=Face(  # laughs an octave higher: round all over
        size=(1.04, 0.99),
        temple=76,
        cheek=79,
        cheek_at=24,
        jaw=67,
        jaw_at=60,
        chin=30,
        length=94,
        eye=(20.5, 15, 11),
        apart=37,
        liner=4,
        lashes=3,
        brow=((-17, -32, 2.6), (0, -38, 3), (14, -36, 2.4), (26, -28, 0.5)),
        nose=(13, 38, 0.5),
        tip="bulb",
        mouth=(21, 59, 6.5, 10, 2, 3),
        dimples=True,
        flush=1.5,
    ),
    sandorel=Face(  # salt in every line: two slits of sea under white hedges
        temple=75,
        cheek=75,
        jaw=66,
        length=100,
        ears=1.35,
        eye=(15.5, 6.5, 6),
        apart=33,
        slant=-3,
        iris=9.2,
        fold="hood",
        bags=1,
        deep=0.8,
        brow=((-20, -20, 5), (-3, -24, 6.4), (13, -25, 5.4), (27, -16, 1.6)),
        nose=(17, 46, 1.3),
        tip="bulb",
        mouth=(19, 66, 3.5, 6, 1, 1.6),
        flush=1.6,
        age=3,
    ),
    ismarelle=Face(  # keeps time like a queen: a small head held high, hollow cheeks
        temple=70,
        cheek=73,
        cheek_at=2,
        jaw=50,
        jaw_at=60,
        chin=16,
        length=103,
        eye=(24, 11, 7.5),
        apart=36,
        slant=7,
        peak=0.2,
        iris=12,
        fold="low",
        liner=4.8,
        lashes=1,
        brow=((-18, -26, 1.8), (0, -35, 2.4), (16, -40, 2), (30, -33, 0.4)),
        nose=(11.5, 46, 1.1),
        mouth=(17, 68, 8.5, 10.5, 3, 0.2),
        hollow=1.1,
        flush=0.5,
    ),
    wilmarek=Face(  # puts out the last lantern: gentle, narrow, always about to ask
        temple=70,
        cheek=68,
        cheek_at=16,
        jaw=50,
        jaw_at=60,
        chin=14,
        length=101,
        eye=(22, 11.5, 9),
        apart=36,
        slant=-2,
        peak=-0.1,
        iris=13,
        fold="none",
        liner=2.8,
        brow=((-14, -31, 1.8), (0, -32, 2.2), (14, -29, 1.8), (26, -22, 0.4)),
        nose=(8, 46, 0.9),
        mouth=(14, 67, 4.5, 6.5, 2, 0.4),
        flush=0.9,
    ),
)
