#!/usr/bin/env python3
"""Builds the play-side reference sheets and screens of Kestrava (SVG + PNG) in build/sheets.
python3 play-build.py [name ...]     names: notes cards reveal 4lanes 7lanes 13lanes songs loading result result-notes
"""
import importlib.util
import math
import os
import random
import shutil
import subprocess
import sys

sys.dont_write_bytecode = True
from artists.cast import CAST
from artists.groups import EMBLEM, GROUP
from artists.look import Look
from figure.portrait import Portrait
from folders import SHEETS
from pen import mix, moved, slim, star, xy
from scenery.backdrops import Backdrop
from scenery.jackets import SONGS


NIGHT, DUSK, LINE, TEXT, MUTED = "#14122B", "#221F47", "#3A3670", "#F5F3FF", "#A9A5D6"
PINK, CYAN, GOLD, GREEN, RED, VIOLET = "#FF4F9A", "#35D0FF", "#FFC94A", "#4BE39B", "#FF5D5D", "#9B7BFF"
INK = "#0B0A1C"
F = dict(
    x="Sora ExtraBold", b="Sora SemiBold", l="Noto Sans CJK JP"
)  # Debian's Sora: name the face, leave font-weight alone


class Doc:
    def __init__(s, w, h, bg=NIGHT):
        s.w, s.h, s.d, s.o, s.n, s.seen = w, h, [], [], 0, {}
        if bg:
            s.rect(0, 0, w, h, bg)

    def id(s):
        s.n += 1
        return f"k{int(s.n)}"

    def a(s, *t):
        s.o.extend(t)

    def lin(s, st, x1=0, y1=0, x2=0, y2=1, user=False):
        return s.once(
            '<linearGradient id="%%s" x1="%g" y1="%g" x2="%g" y2="%g"%s>%s</linearGradient>'
            % (x1, y1, x2, y2, ' gradientUnits="userSpaceOnUse"' if user else "", s.st(st))
        )

    def rad(s, st, cx=0.5, cy=0.5, r=0.5, user=False):
        return s.once(
            '<radialGradient id="%%s" cx="%g" cy="%g" r="%g"%s>%s</radialGradient>'
            % (cx, cy, r, ' gradientUnits="userSpaceOnUse"' if user else "", s.st(st))
        )

    def once(s, t):
        if t not in s.seen:
            s.seen[t] = s.id()
            s.d.append(t % s.seen[t])
        return f"url(#{s.seen[t]})"

    def st(s, L):
        return "".join(
            '<stop offset="%g" stop-color="%s"%s/>'
            % (q[0], q[1], f' stop-opacity="{q[2]:g}"' if len(q) > 2 and q[2] != 1 else "")
            for q in L
        )

    def blur(s, d):
        k = f'bl{str(d).replace(".", "_")}'
        if not any(f'id="{k}"' in q for q in s.d):
            s.d.append(
                f'<filter id="{k}" x="-60%" y="-60%" width="220%" height="220%">'
                f'<feGaussianBlur stdDeviation="{d:g}"/></filter>'
            )
        return f'filter="url(#{k})"'

    def rect(s, x, y, w, h, fill, r=0, op=1, ex=""):
        s.a(
            '<rect x="%g" y="%g" width="%g" height="%g" rx="%g" fill="%s"%s %s/>'
            % (x, y, w, h, r, fill, "" if op == 1 else f' opacity="{op:g}"', ex)
        )

    def path(s, d, fill="none", op=1, stroke=None, sw=0, ex=""):
        s.a(
            '<path d="%s" fill="%s"%s%s %s/>'
            % (
                d,
                fill,
                "" if op == 1 else f' opacity="{op:g}"',
                (
                    f' stroke="{stroke}" stroke-width="{sw:g}" stroke-linecap="round" stroke-linejoin="round"'
                    if stroke
                    else ""
                ),
                ex,
            )
        )

    def circ(s, x, y, r, fill="none", op=1, ex=""):
        s.a(
            '<circle cx="%g" cy="%g" r="%g" fill="%s"%s %s/>'
            % (x, y, r, fill, "" if op == 1 else f' opacity="{op:g}"', ex)
        )

    def t(s, x, y, txt, size, fill=TEXT, f="b", an="start", ls=0, op=1, ex=""):
        s.a(
            '<text x="%g" y="%g" font-family="%s, Noto Sans CJK JP" font-size="%g" fill="%s"%s%s%s %s>%s</text>'
            % (
                x,
                y,
                F[f],
                size,
                fill,
                "" if an == "start" else f' text-anchor="{an}"',
                f' letter-spacing="{ls:g}"' if ls else "",
                "" if op == 1 else f' opacity="{op:g}"',
                ex,
                str(txt).replace("&", "&amp;"),
            )
        )

    def glow(s, x, y, txt, size, fill, glow, f="x", an="middle", ls=0, d=6, op=0.8, line=None, lw=5):
        s.t(x, y, txt, size, glow, f, an, ls, op, s.blur(d))
        if line:
            s.t(
                x,
                y,
                txt,
                size,
                line,
                f,
                an,
                ls,
                1,
                f'stroke="{line}" stroke-width="{lw:g}" stroke-linejoin="round"',
            )
        s.t(x, y, txt, size, fill, f, an, ls)

    def g(s, ex=""):
        s.a(f"<g {ex}>")

    def e(s):
        s.a("</g>")

    def clip(s, inner):
        i = s.id()
        s.d.append(f'<clipPath id="{i}">{inner}</clipPath>')
        return f'clip-path="url(#{i})"'

    def save(s, name, svg=True):
        f = os.path.join(SHEETS, name + ".svg")
        open(f, "w").write(
            slim(
                '<svg xmlns="http://www.w3.org/2000/svg" width="%d" height="%d" viewBox="0 0 %d %d"><defs>%s'
                "</defs>%s</svg>" % (s.w, s.h, s.w, s.h, "".join(s.d), "\n".join(s.o))
            )
        )
        p = f[:-3] + "png"
        subprocess.run(["rsvg-convert", f, "-o", p], check=True)
        if shutil.which("pngquant"):
            subprocess.run(["pngquant", "--speed", "1", "--floyd=0.8", "--force", "-o", p, "256", p])
        if not svg:
            os.remove(f)

    # ---- pictures
    def vec(s, i):
        """Define a portrait once; use it any number of times with <use>."""
        k = "art-" + i
        if not any(f'id="{k}"' in q for q in s.d):
            q = Portrait(next(c for c in CAST if c["id"] == i)).draw()
            s.d.append("".join(q.definitions) + f'<g id="{k}">{"".join(q.elements)}</g>')
        return "#" + k

    def figure(s, i, x, y, k, flip=1, **over):
        """The artist without backdrop; x, y = where the middle between the eyes goes."""
        key = "fig-" + i
        if not any(f'id="{key}"' in q for q in s.d):
            q = dict(next(c for c in CAST if c["id"] == i))
            q["id"] += "F"
            q.update(over)
            a = Portrait(q).draw(False)
            s.d.append("".join(a.definitions) + f'<g id="{key}">{"".join(a.elements)}</g>')
        s.a(f'<use href="#{key}" transform="translate({x:g} {y:g}) scale({k * flip:g} {k:g}) translate(-226 -240)"/>')

    def backdrop(s, g, sky, x, y, k, op=1):
        """Portrait backdrop of a group, enlarged for a whole screen."""
        a = Backdrop(Look("bg" + g, g, None, sky=sky))
        a.draw_backdrop()
        s.d.append("".join(a.definitions))
        s.a(f'<g transform="translate({x:g} {y:g}) scale({k:g})" opacity="{op:g}">{"".join(a.elements)}</g>')

    def atlas(s, i, box, x, y, w, h):
        """A piece of the portrait sheet (small pictures only); box in portrait units."""
        n = [c["id"] for c in CAST].index(i)
        X, Y = 20 + n % 6 * 246 + box[0] / 2, 20 + n // 6 * 372 + box[1] / 2
        s.a(
            f'<svg x="{x:g}" y="{y:g}" width="{w:g}" height="{h:g}" '
            f'viewBox="{X:g} {Y:g} {box[2] / 2:g} {box[3] / 2:g}">'
            '<image href="card-portraits.png" width="1496" height="2412"/></svg>'
        )

    def photo(s, i, x, y, w, h, r=0, ex="", small=False):
        """Card photo cropped to w x h (keeps the top of the picture)."""
        k = max(w / 452, h / 636)
        s.a("<g %s %s>" % (s.clip(f'<rect x="{x:g}" y="{y:g}" width="{w:g}" height="{h:g}" rx="{r:g}"/>'), ex))
        if w < 120 or small:
            s.atlas(i, ((452 - w / k) / 2, 0, w / k, h / k), x, y, w, h)
        else:
            s.a(f'<use href="{s.vec(i)}" transform="translate({x - (452 * k - w) / 2:g} {y:g}) scale({k:g})"/>')
        s.e()

    def face(s, i, x, y, r, ring=None, w=2.5):
        s.g(s.clip(f'<circle cx="{x:g}" cy="{y:g}" r="{r:g}"/>'))
        s.atlas(i, (80, 90, 292, 292), x - r, y - r, 2 * r, 2 * r)
        s.e()
        if ring:
            s.circ(x, y, r + w * 0.5, ex=f'stroke="{ring}" stroke-width="{w:g}"')

    def jacket(s, k, x, y, w, r=12, ex=""):
        """Song jacket from the jacket sheet."""
        i = [q[0] for q in SONGS].index(k)
        X, Y = 10 + i % 7 * 210, 10 + i // 7 * 210
        s.a(
            '<g %s %s><svg x="%g" y="%g" width="%g" height="%g" viewBox="%g %g 200 200">'
            '<image href="card-jackets.png" width="1480" height="430"/></svg></g>'
            % (s.clip(f'<rect x="{x:g}" y="{y:g}" width="{w:g}" height="{w:g}" rx="{r:g}"/>'), ex, x, y, w, w, X, Y)
        )

    def mark(s, g, x, y, r, c=None):
        s.a(
            f'<g transform="translate({x:g} {y:g}) '
            f'scale({r / 20:g})">{EMBLEM[g].replace("currentColor", c or GROUP[g]["colour"])}</g>'
        )


# ------------------------------------------------------------------ card faces
GRADE = {  # main, light, deep, feathers
    "C": ("#A9A5D6", "#E6E4FA", "#4A4680", 0),
    "B": ("#4BE39B", "#D2FFE8", "#157A57", 1),
    "A": ("#35D0FF", "#D6F6FF", "#1565A8", 2),
    "S": ("#FFC94A", "#FFF3C8", "#A8641A", 3),
    "R": ("#FF6FB8", "#FFE6F4", "#6A3FD0", 4),
}


def gfill(s, g, ang=1):
    m, l, d, _ = GRADE[g]
    if g == "R":
        return s.lin(
            [(0, "#FF4F9A"), (0.28, "#FFC94A"), (0.5, "#F5F3FF"), (0.72, "#35D0FF"), (1, "#9B7BFF")], 0, 0, 1, ang
        )
    return s.lin(
        [(0, l), (0.3, m), (0.62, d if g in "SA" else mix(m, d, 0.5)), (0.8, m), (1, l if g == "S" else m)],
        0,
        0,
        1,
        ang,
    )


def star_d(x, y, r):
    return star(x, y, r, r * 0.52)


def stars(s, x, y, r, n, g, gap=None, of=5, an="start"):
    gap = gap or r * 2.15
    x0 = x - (of - 1) * gap / 2 if an == "middle" else x + r
    for i in range(of):
        X = x0 + i * gap
        if i < n:
            s.path(star_d(X, y, r * 1.12), INK, 0.55)
            s.path(star_d(X, y, r), s.lin([(0, GRADE[g][1]), (1, GRADE[g][0])]))
        else:
            s.path(star_d(X, y, r * 0.8), "#fff", 0.18)


def badge(s, x, y, k, g, txt=None):
    """Kite badge with the grade letter, 44 x 50 at k = 1."""
    P = "M%g %gL%g %gL%g %gL%g %gL%g %gZ" % tuple(
        v for a, b in ((-20, -22), (20, -22), (20, 8), (0, 27), (-20, 8)) for v in (x + a * k, y + b * k)
    )
    s.path(P, INK, 0.6, ex=f'transform="translate(0 {2 * k:g})"')
    s.path(P, gfill(s, g), stroke=INK, sw=2.2 * k)
    s.path(
        "M%g %gL%g %gL%g %gL%g %gL%g %gZ"
        % tuple(v for a, b in ((-15, -17), (15, -17), (15, 6), (0, 20), (-15, 6)) for v in (x + a * k, y + b * k)),
        mix(GRADE[g][2], INK, 0.45),
    )
    s.t(x, y + 7 * k, txt or g, 24 * k, GRADE[g][1], "x", "middle")


def feathers(s, x, y, k, g, w):
    """Slanted bars that grow out of the badge along the top and the left edge: B 1, A 2, S 3, R 4."""
    for i in range(GRADE[g][3]):
        a = 27 + i * 17
        h = 12 - i * 1.3
        s.path(
            "M%g %gL%g %gL%g %gL%g %gZ"
            % tuple(
                v
                for p, q in ((a + 1, -h * 0.62), (a + 15, -h * 0.62), (a + 10, h * 0.38), (a - 4, h * 0.38))
                for v in (x + p * k, y + q * k)
            ),
            GRADE[g][1],
            1,
            INK,
            1.2 * k,
        )
        s.path(
            "M%g %gL%g %gL%g %gL%g %gZ"
            % tuple(
                v
                for p, q in ((-h * 0.62, a + 10), (-h * 0.62, a + 24), (h * 0.38, a + 19), (h * 0.38, a + 5))
                for v in (x + p * k, y + q * k)
            ),
            GRADE[g][1],
            1,
            INK,
            1.2 * k,
        )


def rr(x, y, w, h, r):
    return f'<rect x="{x:g}" y="{y:g}" width="{w:g}" height="{h:g}" rx="{r:g}"/>'


def card_large(s, x, y, art, g, lv, theme="First Light", name=None, small=False):
    c = next(q for q in CAST if q["id"] == art)
    m, l, d, n = GRADE[g]
    w, h = 226, 318
    name = name or c["name"]
    gr = c["group"]
    if g in "SR":
        s.rect(
            x - 4,
            y - 4,
            w + 8,
            h + 8,
            "none",
            18,
            0.85 if g == "R" else 0.7,
            f'stroke="{gfill(s, g)}" stroke-width="12" {s.blur(9)}',
        )
    s.rect(x - 4, y + 2, w + 8, h + 6, INK, 18, 0.5, s.blur(6))
    s.photo(art, x, y, w, h, 12, small=small)
    s.g(s.clip(rr(x, y, w, h, 12)))
    s.rect(x, y + h - 128, w, 128, s.lin([(0, INK, 0), (0.55, mix(d, INK, 0.72), 0.82), (1, mix(d, INK, 0.78), 0.97)]))
    if g in "SR":  # reflection: one diagonal band of light
        s.path(
            f"M{x + 128:g} {y:g}L{x + 182:g} {y:g}L{x + 40:g} {y + h:g}L{x - 14:g} {y + h:g}Z",
            s.lin([(0, "#fff", 0.28), (0.5, "#fff", 0.05), (1, "#fff", 0.16)]),
        )
        s.path(f"M{x + 196:g} {y:g}L{x + 208:g} {y:g}L{x + 66:g} {y + h:g}L{x + 54:g} {y + h:g}Z", "#fff", 0.14)
    if g == "R":
        r = random.Random(4)
        for i in range(18):
            X, Y, q = (
                x + r.choice((r.uniform(10, 44), r.uniform(w - 44, w - 10))),
                y + r.uniform(56, h - 70),
                r.uniform(3, 9),
            )
            s.path(star(X, Y, q, q * 0.16, 4), "#fff", r.uniform(0.5, 1))
    s.path(
        f"M{x:g} {y + h - 57:g}L{x + w:g} {y + h - 67:g}L{x + w:g} {y + h - 65.4:g}L{x:g} {y + h - 55.4:g}Z",
        gfill(s, g, 0),
        0.95,
    )
    s.e()
    s.rect(
        x - 1.5,
        y - 1.5,
        w + 3,
        h + 3,
        "none",
        13.5,
        1,
        f'stroke="{gfill(s, g)}" stroke-width="{(4, 5, 6, 7, 7.5)[n]:g}"',
    )
    s.rect(
        x + 2.4 + n * 0.3,
        y + 2.4 + n * 0.3,
        w - 4.8 - n * 0.6,
        h - 4.8 - n * 0.6,
        "none",
        10,
        0.55,
        f'stroke="{INK}" stroke-width="1.4"',
    )
    if n > 1:
        s.rect(x + 5.5, y + 5.5, w - 11, h - 11, "none", 8, 0.5, f'stroke="{l}" stroke-width="1"')
    feathers(s, x + 4, y, 1, g, w)
    if n > 2:  # foot ornament of S and R
        s.path(
            f"M{x + w / 2 - 54:g} {y + h + 2.5:g}L{x + w / 2 - 36:g} {y + h - 5:g}"
            f"L{x + w / 2 + 36:g} {y + h - 5:g}L{x + w / 2 + 54:g} {y + h + 2.5:g}"
            f"L{x + w / 2:g} {y + h + 11:g}Z",
            gfill(s, g, 0),
            1,
            INK,
            1.6,
        )
        s.path(f"M{x + w / 2:g} {y + h - 7:g}l6 6l-6 6l-6 -6Z", l, 1, INK, 1.2)
    badge(s, x + 15, y + 16, 1, g)
    s.circ(x + 29, y + h - 34, 17.5, INK, 0.85)
    s.circ(x + 29, y + h - 34, 17.5, ex=f'stroke="{m}" stroke-width="2"')
    s.mark(gr, x + 29, y + h - 34, 11, l)
    s.t(x + 54, y + h - 32, name, 19, TEXT, "x")
    s.t(x + 54, y + h - 74, theme.upper(), 9.5, l, "b", ls=1.4)
    if g == "R":
        s.t(x + 54, y + h - 13, "LV", 10, l, "b", ls=1)
        s.t(x + 72, y + h - 12, lv, 16, "#fff", "x")
        for i in range(5):
            s.path(
                f"M{x + 104 + i * 12:g} {y + h - 13:g}l5 -8h7l-5 8Z",
                gfill(s, g) if i < 3 else "#fff",
                1 if i < 3 else 0.2,
            )
    else:
        stars(s, x + 54, y + h - 17, 6.6, lv, g)


def card_small(s, x, y, art, g, lv, mark=None, gray=False, k=1, dim=None):
    m, l, d, n = GRADE[g]
    w, h = 92 * k, 130 * k
    if g in "SR":
        s.rect(
            x - 2,
            y - 2,
            w + 4,
            h + 4,
            "none",
            10 * k,
            0.8,
            f'stroke="{gfill(s, g)}" stroke-width="{6 * k:g}" {s.blur(4)}',
        )
    s.photo(art, x, y, w, h, 8 * k, ex='opacity=".45"' if gray else "")
    s.g(s.clip(rr(x, y, w, h, 8 * k)))
    s.rect(x, y + h - 44 * k, w, 44 * k, s.lin([(0, INK, 0), (1, mix(d, INK, 0.7), 0.95)]))
    if g in "SR":
        s.path(
            f"M{x + 52 * k:g} {y:g}L{x + 74 * k:g} {y:g}L{x + 16 * k:g} {y + h:g}L{x - 6 * k:g} {y + h:g}Z",
            "#fff",
            0.14,
        )
    s.e()
    s.rect(
        x - 0.8 * k,
        y - 0.8 * k,
        w + 1.6 * k,
        h + 1.6 * k,
        "none",
        8.8 * k,
        1,
        f'stroke="{"#6A6890" if gray else gfill(s, g)}" stroke-width="{(2.6, 3, 3.4, 3.8, 4)[n] * k:g}"',
    )
    s.rect(
        x + 1.6 * k,
        y + 1.6 * k,
        w - 3.2 * k,
        h - 3.2 * k,
        "none",
        6.6 * k,
        0.5,
        f'stroke="{INK}" stroke-width="{1 * k:g}"',
    )
    feathers(s, x + 3 * k, y, 0.5 * k, g, w)
    badge(s, x + 9 * k, y + 10 * k, 0.52 * k, g)
    if g == "R":
        s.path(
            f"M{x + w / 2 - 15 * k:g} {y + h - 19 * k:g}h{30 * k:g}l{5 * k:g} {7 * k:g}l{-5 * k:g} {7 * k:g}"
            f"h{-30 * k:g}l{-5 * k:g} {-7 * k:g}Z",
            mix(d, INK, 0.35),
            1,
            l,
            1.2 * k,
        )
        s.t(x + w / 2, y + h - 7.6 * k, lv, 12.5 * k, "#fff", "x", "middle")
    elif lv:
        stars(s, x + w / 2, y + h - 11 * k, 5.1 * k, lv, g, 13.4 * k, an="middle")
    if mark:
        mark_icon(s, x + w - 8 * k, y + 10 * k, 10.5 * k, mark)


def mark_icon(s, x, y, r, k):
    c = dict(equip=PINK, lock="#6F6BB0", material=GREEN, new=GOLD)[k]
    s.circ(x, y, r + 1.6, INK)
    s.circ(x, y, r, c)
    u = r / 10
    if k == "equip":
        s.path(
            f"M{x - 4.6 * u:g} {y + 0.2 * u:g}l{3.4 * u:g} {3.4 * u:g}l{6 * u:g} {-6.8 * u:g}",
            stroke="#fff",
            sw=2.4 * u,
        )
    if k == "lock":
        s.rect(x - 4 * u, y - 1 * u, 8 * u, 6 * u, "#fff", 1.4 * u)
        s.path(
            f"M{x - 2.6 * u:g} {y - 1 * u:g}v{-1.6 * u:g}a{2.6 * u:g} {2.6 * u:g} 0 0 1 {5.2 * u:g} 0v{1.6 * u:g}",
            stroke="#fff",
            sw=1.7 * u,
        )
    if k == "material":
        s.path(
            f"M{x:g} {y - 5.4 * u:g}L{x + 5 * u:g} {y:g}L{x:g} {y + 5.4 * u:g}"
            f"L{x - 5 * u:g} {y:g}ZM{x:g} {y - 5 * u:g}V{y + 5 * u:g}",
            "#0F4A33",
            1,
            "#fff",
            1.4 * u,
        )
    if k == "new":
        s.t(x, y + 4.4 * u, "N", 12.5 * u, "#3A2400", "x", "middle")


def cards():
    W, H = 1400, 860
    s = Doc(W, H)
    s.rect(0, 0, W, H, s.rad([(0, "#2B2760"), (1, NIGHT)], 0.5, 0.2, 0.8))
    s.t(40, 50, "Card faces", 26, TEXT, "x")
    s.t(
        200,
        50,
        "one card, five grades: read it by colour, by letter and by the feathers that grow from the badge",
        13,
        MUTED,
        "l",
    )
    for i, (g, lv, th) in enumerate(
        (
            ("C", 1, "First Light"),
            ("B", 2, "First Light"),
            ("A", 3, "First Light"),
            ("S", 5, "First Light"),
            ("R", 27, "First Light"),
        )
    ):
        card_large(s, 44 + i * 272, 92, "ilsabet", g, lv, th)
    y = 476
    s.t(40, y, "Small face, 92 x 130", 13, MUTED, "b")
    for i, (g, lv) in enumerate((("C", 1), ("B", 2), ("A", 3), ("S", 5), ("R", 27))):
        card_small(s, 44 + i * 112, y + 22, "ilsabet", g, lv)
    s.t(632, y, "States", 13, MUTED, "b")
    for i, (a, g, lv, mk, lab) in enumerate(
        (
            ("oriah", "S", 4, "equip", "Equipped"),
            ("kitsel", "A", 2, "lock", "Locked"),
            ("dex", "B", 1, "material", "Material"),
            ("hanae", "R", 3, "new", "New"),
        )
    ):
        card_small(s, 636 + i * 112, y + 22, a, g, lv, mk)
        s.t(682 + i * 112, y + 172, lab, 11, MUTED, "l", "middle")
    card_small(s, 1084, y + 22, "lucan", "A", 3, gray=True)
    s.t(1130, y + 172, "Not usable", 11, MUTED, "l", "middle")
    x = 1196
    s.rect(
        x,
        y + 22,
        92,
        130,
        s.lin([(0, "#2A2758"), (1, "#1A1838")]),
        8,
        1,
        f'stroke="{LINE}" stroke-width="2" stroke-dasharray="7 5"',
    )
    s.mark("aurora", x + 46, y + 76, 20, "#5B56A8")
    s.path(f"M{x + 46:g} {y + 112:g}v14m-7 -7h14", stroke=MUTED, sw=2.4)
    s.t(x + 46, y + 172, "Empty slot", 11, MUTED, "l", "middle")
    # card back
    x = 1306
    card_back(s, x - 4, y + 22, 92 / 226)
    s.t(x + 42, y + 172, "Back", 11, MUTED, "l", "middle")
    # anatomy
    y = 690
    s.rect(40, y - 6, W - 80, 138, DUSK, 12, 0.75, f'stroke="{LINE}"')
    s.t(60, y + 22, "Grade kit", 13, TEXT, "b")
    for i, g in enumerate("CBASR"):
        x = 82 + i * 150
        badge(s, x, y + 62, 1, g)
        if g != "R":
            stars(s, x + 32, y + 54, 7, 5, g)
        else:
            s.t(x + 34, y + 59, "LV 27", 15, GRADE[g][1], "x")
        s.rect(x + 32, y + 70, 74, 8, gfill(s, g, 0), 4)
        s.t(x + 32, y + 98, GRADE[g][0] if g != "R" else "prism ramp", 10.5, MUTED, "l")
    for i, (k, lab) in enumerate((("equip", "equipped"), ("lock", "locked"), ("material", "material"), ("new", "new"))):
        mark_icon(s, 850 + i * 66, y + 56, 14, k)
        s.t(850 + i * 66, y + 92, lab, 10.5, MUTED, "l", "middle")
    for i, (k, v) in enumerate(GROUP.items()):
        s.circ(1112 + i * 54, y + 56, 21, INK)
        s.circ(1112 + i * 54, y + 56, 21, ex=f'stroke="{v["colour"]}" stroke-width="2"')
        s.mark(k, 1112 + i * 54, y + 56, 13)
        s.t(1112 + i * 54, y + 92, v["name"].split()[0], 9.5, MUTED, "l", "middle")
    s.save("card-faces")


def reveal():
    """A page of a ten-card pack while it is being revealed."""
    s = Doc(1136, 640, NIGHT)
    s.rect(0, 0, 1136, 640, s.rad([(0, "#4A3AA8"), (0.5, "#241F5C"), (1, INK)], 0.5, 0.45, 0.75))
    r = random.Random(5)
    for i in range(70):
        s.path(
            star(r.uniform(0, 1136), r.uniform(0, 560), r.uniform(2, 8), 0.9, 4),
            r.choice(("#fff", GOLD, CYAN, PINK)),
            r.uniform(0.25, 0.9),
        )
    s.t(568, 44, "New cards", 25, TEXT, "x", "middle")
    k = 0.66
    w, h = 226 * k, 318 * k
    L = (
        ("quillon", "C", 1),
        ("wrenna", "B", 1),
        ("toma", "C", 1),
        ("fenrisa", "A", 1),
        ("lucan", "B", 1),
        ("saffira", "S", 1),
        ("bastian", "C", 1),
        ("tamsa", "R", 1),
        ("emeric", "B", 1),
        None,
    )
    for i, q in sorted(enumerate(L), key=lambda v: bool(v[1]) and v[1][1] == "R"):
        x, y = 568 - 2.5 * w - 2 * 28 + i % 5 * (w + 28), 68 + i // 5 * (h + 24)
        if not q:
            card_back(s, x, y, k)
            continue
        z = 1.13 if q[1] == "R" else 1  # the card that has just arrived stands nearest
        if z > 1:
            s.a(
                f'<ellipse cx="{x + w / 2:g}" cy="{y + h / 2:g}" rx="200" ry="215" '
                f'fill="{s.rad([(0, "#fff", 0.95), (0.45, "#FF9AD0", 0.55), (1, VIOLET, 0)])}"/>'
            )
        s.g(f'transform="translate({x - w * (z - 1) / 2:g} {y - h * (z - 1) / 2:g}) scale({k * z:g})"')
        card_large(s, 0, 0, *q, small=True)
        s.e()
    button(s, 352, 556, 206, 56, "Equip best", "sec", "check", 18)
    button(s, 578, 556, 206, 56, "Continue", "primary", None, 19)
    s.save("card-reveal", False)


def kestrel(x, y, k):
    """The mark: a hovering bird made of seven equaliser bars, left to right."""
    o = []
    w = 3.9
    for i in range(-3, 4):
        a, b = {0: (13, 52), 1: (3, 33), 2: (-7, 21), 3: (-13, 8)}[abs(i)]
        X = i * 11.6
        q = (-4.3 if i > 0 else 4.3) / 2
        p = (
            ((X - w, a - 3), (X, a + 1), (X + w, a - 3), (X + w, b - w), (X, b), (X - w, b - w))
            if i == 0
            else ((X - w, a + q), (X + w, a - q), (X + w, b - q * 1.9), (X - w, b + q * 1.9))
        )
        o.append("M" + "L".join(f"{x + u * k:g} {y + v * k:g}" for u, v in p) + "Z")
    return o


def card_back(s, x, y, k):
    s.g(f'transform="translate({x:g} {y:g}) scale({k:g})"')
    s.rect(0, 0, 226, 318, s.lin([(0, "#2F2A78"), (0.5, "#1C1946"), (1, "#3A1F5E")], 0, 0, 1, 1), 20)
    s.g(s.clip(rr(0, 0, 226, 318, 20)))
    for i in range(9):
        s.path(f"M{i * 34 - 60:g} 0L{i * 34 - 44:g} 0L{i * 34 - 4:g} 318L{i * 34 - 20:g} 318Z", "#fff", 0.035)
    s.e()
    s.a(f'<ellipse cx="113" cy="160" rx="104" ry="112" fill="{s.rad([(0, VIOLET, 0.55), (1, VIOLET, 0)])}"/>')
    f = s.lin([(0, PINK), (0.5, "#D9C8FF"), (1, CYAN)], 30, 0, 196, 0, True)
    for d in kestrel(113, 118, 2.15):
        s.path(d, f, 1, f, 3)
    s.rect(3, 3, 220, 312, "none", 18, 1, f'stroke="{s.lin([(0, CYAN), (1, PINK)], 0, 0, 1, 1)}" stroke-width="6"')
    s.rect(12, 12, 202, 294, "none", 12, 0.5, f'stroke="{TEXT}" stroke-width="1.6"')
    s.e()


# ------------------------------------------------------------------ notes
KIND = {  # main, light, deep
    "tap": (CYAN, "#D9F8FF", "#0B5FA8"),
    "start": (GREEN, "#DBFFEC", "#0C6B4A"),
    "joint": (GREEN, "#DBFFEC", "#0C6B4A"),
    "end": (GREEN, "#DBFFEC", "#0C6B4A"),
    "slide": (PINK, "#FFE0EF", "#9A1257"),
    "star": (GOLD, "#FFF6D2", "#A8560A"),
    "event": (VIOLET, "#ECE4FF", "#4A28A8"),
}
SHAPE = {  # unit: 100 wide, centre 0 0, top face only
    "tap": "M-50 -2L-40 -21L40 -21L50 -2L40 17L-40 17Z",
    "start": "M-50 -21L50 -21L50 4L0 28L-50 4Z",
    "joint": "M-37 -1L0 -18L37 -1L0 16Z",
    "end": "M-50 20L-50 -4L0 -26L50 -4L50 20Z",
    "slide": "M-50 -20L14 -20L50 -1L14 18L-50 18L-28 -1Z",
    "star": "M-50 -2L-38 -18L38 -18L50 -2L38 14L-38 14Z",
    "event": "M-44 -18L44 -18L50 -2L44 14L-44 14L-50 -2Z",
}


def grad(s, key, st, *a):
    C = s.__dict__.setdefault("cache", {})
    if key not in C:
        C[key] = s.lin(st, *a)
    return C[key]


def note(s, k, x, y, w, f=5, flip=1, halo=None, op=1):
    """One note head. f = beat frame 0..11: the light line runs from the middle to the ends and fades."""
    m, l, d = KIND[k]
    u = w / 100 * (1.1 if k == "star" else 1)
    b = (1 - f / 11) ** 1.8
    P = SHAPE[k]
    T = f'transform="translate({x:.1f} {y:.1f}) scale({u * flip:.3f} {u:.3f})"'
    s.g(T + ("" if op == 1 else f' opacity="{op:g}"'))
    if halo:
        s.path(P, halo, 0.30, halo, 22)
        s.path(P, halo, 0.35, halo, 12)
    s.path(P, INK, 0.55, INK, 11, 'transform="translate(0 7)"')
    s.path(P, d, 1, INK, 7, 'transform="translate(0 6)"')  # front edge: gives the slab its thickness
    if k == "end":
        s.path(P, mix(d, INK, 0.45), 1, l, 5.5)
        s.path("M-34 9L0 -7L34 9", stroke="#fff", sw=6.5)
    else:
        s.path(
            P,
            grad(s, "n" + k, [(0, mix(m, "#FFFFFF", 0.22)), (0.28, m), (0.72, mix(m, d, 0.30)), (1, mix(m, d, 0.66))]),
            1,
            "#fff",
            4.6,
        )
        if b > 0.02:
            s.path(P, "#fff", 0.34 * b)
        c = 14 + 24 * (f / 11)
        o = 0.35 + 0.65 * b
        if k == "tap":
            s.path(f"M{-c:g} -2L{c:g} -2", stroke=d, sw=13, op=0.5)
            s.path(f"M{-c:g} -2L{c:g} -2", stroke="#fff", sw=7.5)
        if k == "start":
            s.path("M-24 -10L0 1L24 -10M-18 2L0 11L18 2", stroke="#fff", sw=6.5)
        if k == "slide":
            for i in (0, 1, 2):
                s.path(
                    f"M{-24 + i * 16:g} -11L{-12 + i * 16:g} -1L{-24 + i * 16:g} 9",
                    stroke="#fff",
                    sw=6.5,
                    op=(1 if i == f // 4 else 0.6),
                )
        if k == "joint":
            s.path("M-12 0L0 -4.5L12 0L0 4.5Z", "#fff")
        if k == "star":
            s.path(star(0, -4, 29, 14.5), mix(d, INK, 0.4), 1, mix(d, INK, 0.4), 7)
            s.path(star(0, -5, 29, 14.5), grad(s, "nst", [(0, "#fff"), (1, GOLD)]), 1, "#fff", 2.5)
        if k == "event":
            s.path("M-17 -24H17L26 -8L0 20L-26 -8Z", "#fff", 1, mix(d, INK, 0.3), 5)
            s.path("M-17 -24L-9 -8L0 20L9 -8L17 -24M-26 -8H26", stroke=m, sw=3)
    s.e()


def ribbon(s, x0, y0, w0, x1, y1, w1, k="start", state=None):
    """Long-note body between two pieces: three layers, bright edges, chevrons that run towards the line."""
    if y0 > y1:
        x0, y0, w0, x1, y1, w1 = x1, y1, w1, x0, y0, w0
    m, l, d = KIND["slide" if k == "slide" else "start"]
    a, b = w0 * 0.36, w1 * 0.36
    if state == "missed":
        m, l, d = "#55527A", "#7A78A0", "#2A2850"
    q = lambda t, g: (x0 + (x1 - x0) * t + g * (a + (b - a) * t), y0 + (y1 - y0) * t)
    Q = lambda *p: "M" + "L".join(f"{xy(v)}" for v in p)
    s.path(Q(q(0, -1.12), q(0, 1.12), q(1, 1.12), q(1, -1.12)) + "Z", INK, 0.6)
    s.path(Q(q(0, -1), q(0, 1), q(1, 1), q(1, -1)) + "Z", d, 0.78)
    s.path(Q(q(0, -1), q(0, 1), q(1, 1), q(1, -1)) + "Z", m, 0.8 if state == "held" else 0.42)
    n = max(2, int(abs(y1 - y0) / 34))
    for i in range(n):
        t = (i + 0.3) / n
        e = 0.09
        s.path(
            Q(q(t, -0.55), q(min(1, t + e), 0), q(t, 0.55)), stroke=l, sw=max(1.4, (a + (b - a) * t) * 0.12), op=0.75
        )
    for g in (-1, 1):
        s.path(Q(q(0, g), q(1, g)), stroke=l if state != "missed" else l, sw=max(1.6, a * 0.13), op=0.95)


def hit(s, x, y, w, c, t=0.35, big=1, shine=1):
    """Hit effect at time t (0..1 = 0..260 ms): column of light, kite ring, splinters."""
    a = 1 - t
    R = w * (0.42 + 0.75 * t) * big
    l = mix(c, "#FFFFFF", 0.6)
    s.path(
        f"M{x - w * 0.42:g} {y:g}L{x + w * 0.42:g} {y:g}L{x + w * 0.30:g} {y - w * (1.2 + 2.2 * t) * big:g}"
        f"L{x - w * 0.30:g} {y - w * (1.2 + 2.2 * t) * big:g}Z",
        s.lin([(0, c, 0), (1, l, 0.85 * a)]),
    )
    s.a(
        f'<ellipse cx="{x:g}" cy="{y:g}" rx="{w * 0.95 * big:g}" ry="{w * 0.5 * big:g}" '
        f'fill="{s.rad([(0, "#fff", a), (0.35, l, 0.7 * a), (1, c, 0)])}"/>'
    )
    s.path(
        f"M{x - R * 1.25:g} {y:g}L{x:g} {y - R * 0.62:g}L{x + R * 1.25:g} {y:g}L{x:g} {y + R * 0.62:g}Z",
        stroke=l,
        sw=max(1, w * 0.075 * a + 1),
        op=min(1, a + 0.25),
    )
    if t > 0.2:
        s.path(
            f"M{x - R * 0.85:g} {y:g}L{x:g} {y - R * 0.42:g}L{x + R * 0.85:g} {y:g}L{x:g} {y + R * 0.42:g}Z",
            stroke="#fff",
            sw=max(0.8, w * 0.04 * a + 0.6),
            op=a,
        )
    for i in range(9):
        th = math.radians(-168 + i * 19.5)
        r0, r1 = w * (0.35 + 0.95 * t) * big, w * (0.55 + 1.25 * t) * big
        s.path(
            f"M{x + r0 * math.cos(th):.1f} {y + r0 * math.sin(th) * 0.85:.1f}"
            f"L{x + r1 * math.cos(th):.1f} {y + r1 * math.sin(th) * 0.85:.1f}",
            stroke=(l, "#fff", c)[i % 3],
            sw=max(1, w * 0.055 * a + 0.8),
            op=min(1, a + 0.2),
        )


WORD = {
    "STELLAR": ([(0, "#FFFFFF"), (0.45, "#BFF3FF"), (0.55, "#8FD8FF"), (1, "#FF8FC4")], "#2A1A6E", CYAN),
    "PERFECT": ([(0, "#FFFFFF"), (0.5, "#FFE9A8"), (1, GOLD)], "#5A2E08", GOLD),
    "GOOD": ([(0, "#FFFFFF"), (0.5, "#B8FFD9"), (1, GREEN)], "#0B4A34", GREEN),
    "MISS": ([(0, "#D6D3EE"), (1, "#8A86B8")], "#221F47", "#6A4A7A"),
}


def word(s, x, y, k, size=40, op=1):
    st, dk, gl = WORD[k]
    s.g(f'opacity="{op:g}"')
    s.t(x, y, k, size, gl, "x", "middle", size * 0.05, 0.55, s.blur(7))
    s.t(
        x,
        y + size * 0.05,
        k,
        size,
        dk,
        "x",
        "middle",
        size * 0.05,
        1,
        f'stroke="{dk}" stroke-width="{size * 0.2:g}" stroke-linejoin="round"',
    )
    s.t(x, y, k, size, grad(s, "w" + k, st), "x", "middle", size * 0.05)
    s.e()


def combo(s, x, y, n, size=64, lab=True, c="#FFFFFF", c2="#C9C2FF"):
    s.t(
        x,
        y + size * 0.045,
        n,
        size,
        INK,
        "x",
        "middle",
        0,
        0.9,
        f'stroke="{INK}" stroke-width="{size * 0.17:g}" stroke-linejoin="round"',
    )
    s.t(x, y, n, size, s.lin([(0, c), (1, c2)]), "x", "middle")
    if lab:
        s.t(
            x,
            y - size * 0.9,
            "COMBO",
            max(10, size * 0.18),
            TEXT,
            "b",
            "middle",
            size * 0.06,
            0.9,
            f'stroke="{INK}" stroke-width="3" paint-order="stroke"',
        )


FEVER = [  # player's word, main, second, backdrop tint; index = fever level
    ("LIFE", "#4BE39B", "#FFC94A", "#1B1740"),
    ("READY", "#35D0FF", "#7FE6FF", "#132A55"),
    ("FEVER", "#4BE39B", "#C6F24A", "#0F3A44"),
    ("BLAZE", "#FF4F9A", "#FF9A6A", "#4A1240"),
    ("SURGE", "#FFC94A", "#FF8A3A", "#4A2A14"),
    ("NOVA", "#FFFFFF", "#B48CFF", "#35206E"),
]


def ramp(s, L):
    if L == 5:
        return grad(s, "f5", [(0, PINK), (0.25, GOLD), (0.5, "#fff"), (0.75, CYAN), (1, VIOLET)], 0, 0, 1, 0)
    return grad(s, f"f{int(L)}", [(0, FEVER[L][2]), (0.5, FEVER[L][1]), (1, FEVER[L][2])], 0, 0, 1, 0)


def wings(s, x, y, L, v, k=1, low=False):
    """The wing gauge: 12 feathers a side fill from the badge outwards. Level 0 shows life, 1-5 the way to the next fever level."""
    c, c2 = FEVER[L][1], FEVER[L][2]
    if L == 0:
        c = RED if low else (GOLD if v < 0.6 else GREEN)
        c2 = c
    for e in (-1, 1):
        for i in range(12):
            a = 30 + i * 13.4
            h = 19 - abs(i - 3) * 0.95
            t = -i * 1.05
            on = min(1, max(0, v * 12 - i))
            P = "M%.1f %.1fL%.1f %.1fL%.1f %.1fL%.1f %.1fZ" % tuple(
                q
                for p, r in (
                    (a, t - h * 0.5),
                    (a + 9.6, t - h * 0.5 - 1),
                    (a + 15.4, t + h * 0.5 - 1),
                    (a + 5.8, t + h * 0.5),
                )
                for q in (x + e * p * k, y + r * k)
            )
            s.path(P, INK, 0.72, INK, 3.4 * k)
            s.path(P, "#2F2B63")
            if on:
                s.path(
                    P,
                    (
                        mix(c2, c, i / 11)
                        if L < 5
                        else (
                            PINK,
                            "#FF8A8A",
                            GOLD,
                            "#FFE9A8",
                            "#fff",
                            "#fff",
                            "#BFF3FF",
                            CYAN,
                            "#6FB0FF",
                            VIOLET,
                            "#B48CFF",
                            PINK,
                        )[i]
                    ),
                    on,
                )
            if 0 < v * 12 - i <= 1:
                s.path(P, "#fff", 0.65)
    s.path(
        f"M{x:g} {y - 24 * k:g}L{x + 25 * k:g} {y - 1 * k:g}L{x:g} {y + 24 * k:g}L{x - 25 * k:g} {y - 1 * k:g}Z",
        INK,
        1,
        ramp(s, L) if L else c,
        3.4 * k,
    )
    if L == 0:
        s.path(
            "M%g %gc%g %g %g %g %g %gc%g %g %g %g %g %gc%g %g %g %g %g %gc%g %g %g %g %g %gZ"
            % (
                x,
                y + 9 * k,
                *(
                    q * k
                    for q in (
                        -4,
                        -3,
                        -11,
                        -8,
                        -11,
                        -13,
                        0,
                        -5,
                        7,
                        -7,
                        11,
                        -1.5,
                        4,
                        -5.5,
                        11,
                        -3.5,
                        11,
                        1.5,
                        0,
                        5,
                        -7,
                        10,
                        -11,
                        13,
                    )
                ),
            ),
            c,
        )
    else:
        s.t(x, y + 5.4 * k, ("", "×1", "×1.1", "×1.2", "×1.3", "×1.4")[L], 12.5 * k, "#fff", "x", "middle")


# ------------------------------------------------------------------ the stage
VX, VY, JY = 568, 30, 532  # vanishing point, judgement line
LANES = {4: (256, 74, 128), 7: (128, 59, 104), 13: (64, 31.2, 59)}  # pitch, half track width, note width at the line


def P(o, p):
    return VX + o * p, VY + (JY - VY) * p


def poly(*q):
    return "M" + "L".join(f"{xy(v)}" for v in q) + "Z"


def stage(s, L, seed=3, group="aurora"):
    r = random.Random(seed)
    w, c, c2, tint = FEVER[L]
    c = CYAN if L == 0 else (VIOLET if L == 5 else c)
    s.rect(
        0,
        0,
        1136,
        640,
        s.lin([(0, "#0A0819"), (0.22, mix(tint, "#0A0819", 0.25)), (0.55, mix(tint, "#0D0B20", 0.62)), (1, "#0A0819")]),
    )
    s.a(
        '<ellipse cx="568" cy="120" rx="560" ry="190" '
        f'fill="{s.rad([(0, mix(c, "#FFFFFF", 0.3), 0.62), (0.35, c, 0.30), (1, c, 0)])}"/>'
    )
    # screen wall: the group's mark on LED columns
    for i in range(-11, 12):
        x = 568 + i * 27
        h = 74 - abs(i) * 2.2
        s.rect(x - 11, 118 - h, 22, h, s.lin([(0, c, 0.05), (1, c, 0.30)]), 2)
        for j in range(5):
            s.rect(x - 9, 113 - j * (h / 5.4), 18, 2.4, c2, 1, 0.5 if r.random() < 0.5 else 0.15)
    # truss and moving heads
    s.path("M0 20L1136 20M0 34L1136 34", stroke="#2B2858", sw=3)
    for i in range(0, 1137, 32):
        s.path(f"M{int(i)} 20l16 14l16 -14", stroke="#2B2858", sw=2)
    Q = (PINK, GOLD, CYAN, VIOLET, PINK, CYAN) if L == 5 else (c, c2, c, c, c2, c)
    for (x, a), q in zip(((60, 300), (180, 130), (300, 420), (836, 716), (956, 1006), (1076, 836)), Q):
        s.path(
            f"M{x - 5:g} 38L{x + 5:g} 38L{a + 86:g} 560L{a - 86:g} 560Z",
            s.lin([(0, q, 0.48), (0.5, q, 0.10), (1, q, 0)]),
        )
        s.rect(x - 11, 30, 22, 16, "#191636", 4)
        s.circ(x, 46, 6, "#fff")
        s.circ(x, 46, 18, s.rad([(0, q, 0.9), (1, q, 0)]))
    # side walls of light bars running to the vanishing point
    for e in (-1, 1):
        for i in range(9):
            p = 0.30 + 0.11 * i + 0.012 * i * i
            x, y = P(e * 560, p)
            h = 150 * p * (0.45 + 0.55 * abs(math.sin(i * 1.9 + L)))
            ww = 11 * p
            s.rect(x - ww / 2, y - h, ww, h, s.lin([(0, c2, 0.85), (1, c, 0.10)]), ww / 2, 0.62)
        x0, y0 = P(e * 500, 0.22)
        x1, y1 = P(e * 500, 1.25)
    for i in range((0, 0, 26, 40, 54, 90)[L]):  # fever sparks fly out of the vanishing point, beside the lanes only
        e = -1 if i % 2 else 1
        th = math.radians(r.uniform(-24, 34))
        d = r.uniform(0.12, 1) ** 1.3 * 640
        x, y = VX + e * math.cos(th) * d, 96 + math.sin(th) * d
        q = (PINK, GOLD, CYAN, "#fff", VIOLET)[i % 5] if L == 5 else (c, c2, "#fff")[i % 3]
        l = 4 + d * 0.05
        if i % 3:
            s.path(
                f"M{x:.1f} {y:.1f}L{x + e * math.cos(th) * l:.1f} {y + math.sin(th) * l:.1f}",
                stroke=q,
                sw=1 + d * 0.0042,
                op=0.85,
            )
        else:
            s.path(star(x, y, 2 + d * 0.014, 0.7 + d * 0.002, 4), mix(q, "#FFFFFF", 0.5), 0.95)
    # crowd with light sticks
    for i in range(46):
        e = -1 if i % 2 else 1
        d = r.uniform(0, 1)
        x = 568 + e * (568 - d * 190 * r.random() - 6)
        y = 640 - r.uniform(0, 70) * (1 - d * 0.6) - 6
        k = r.choice((c, c2, PINK, CYAN, GOLD))
        t = r.uniform(-16, 16)
        s.a(
            f'<g transform="translate({x:.0f} {y:.0f}) rotate({t:.0f})">'
            f'<circle cy="-10" r="17" fill="{s.rad([(0, k, 0.55), (1, k, 0)])}"/>'
            f'<rect x="-2.6" y="-19" width="5.2" height="19" rx="2.6" fill="{mix(k, "#FFFFFF", 0.45)}"/>'
            '<rect x="-2" y="1" width="4" height="12" fill="#0A0819"/></g>'
        )
    for i in range(18):
        e = -1 if i % 2 else 1
        x = 568 + e * (570 - (i // 2) * 26)
        s.circ(x, 646 + (i % 3) * 5, 19, "#080715")


def field(s, n, L, pressed=(), keys=None, tier=CYAN):
    pitch, hw, nw = LANES[n]
    c = CYAN if L == 0 else FEVER[L][1] if L < 5 else VIOLET
    E = (n - 1) / 2 * pitch + hw
    C = [(i - (n - 1) / 2) * pitch for i in range(n)]
    s.g('mask="url(#fade)"')
    s.d.append(
        '<linearGradient id="fd" x1="0" y1="108" x2="0" y2="250" gradientUnits="userSpaceOnUse">'
        '<stop offset="0" stop-color="#000"/><stop offset="1" stop-color="#fff"/></linearGradient>'
        '<mask id="fade"><rect width="1136" height="640" fill="url(#fd)"/></mask>'
    )
    if n > 4:
        s.path(poly(P(-E - 5, 0.1), P(E + 5, 0.1), P(E + 5, 1.25), P(-E - 5, 1.25)), "#07061A", 0.82)
    deep = s.lin([(0, "#1A1748"), (0.72, "#120F33"), (1, "#0C0A24")], 0, 100, 0, 640, True)
    soft = s.lin([(0, "#2A2668"), (0.72, "#1D1950"), (1, "#120F33")], 0, 100, 0, 640, True)
    for i, o in enumerate(C):
        nat = n != 13 or i not in (1, 3, 6, 8, 10)  # 13 lanes are shaded like one octave of keys
        if n == 4:
            s.path(
                poly(P(o - hw - 6, 0.1), P(o + hw + 6, 0.1), P(o + hw + 6, 1.25), P(o - hw - 6, 1.25)), "#07061A", 0.8
            )
        s.path(
            poly(P(o - hw, 0.1), P(o + hw, 0.1), P(o + hw, 1.25), P(o - hw, 1.25)),
            soft if nat and (n != 7 or i % 2 == 0) else deep,
            0.96,
        )
        if i in pressed:
            s.path(
                poly(P(o - hw, 0.1), P(o + hw, 0.1), P(o + hw, 1.25), P(o - hw, 1.25)),
                s.lin([(0, c, 0), (0.35, c, 0.10), (0.84, c, 0.62), (1, c, 0.25)], 0, 100, 0, 640, True),
            )
        for g in (-1, 1):
            s.path(
                f"M{xy(P(o + g * hw, 0.1))}L{xy(P(o + g * hw, 1.25))}",
                stroke=mix(c, "#6F6BC8", 0.55),
                sw=1.3 if n == 13 else 2,
                op=0.62,
            )
    for q in (0.32, 0.45, 0.62, 0.84, 1.13):  # bar lines
        p = q**1.0
        s.path(f"M{xy(P(-E, p))}L{xy(P(E, p))}", stroke="#fff", sw=1.2, op=0.13)
    s.e()
    for g in (-1, 1):  # side rails with a travelling light
        a, b = P(g * (E + 13), 0.2), P(g * (E + 13), 1.25)
        s.path(
            f"M{xy(a)}L{xy(b)}",
            stroke=s.lin([(0, tier, 0), (0.4, tier, 0.7), (1, tier, 1)], 0, 100, 0, 640, True),
            sw=9,
            op=0.30,
        )
        s.path(
            f"M{xy(a)}L{xy(b)}",
            stroke=s.lin([(0, tier, 0), (0.5, mix(tier, "#FFFFFF", 0.45), 1), (1, "#fff")], 0, 100, 0, 640, True),
            sw=2.8,
        )
        x, y = P(g * (E + 13), 0.62 if g < 0 else 0.86)
        s.circ(x, y, 22, s.rad([(0, "#fff", 0.95), (0.25, tier, 0.8), (1, tier, 0)]))
        s.circ(x, y, 5, "#fff")
    return C, nw, E


def line(s, n, C, E, tier=CYAN, held=False):
    hw = LANES[n][1]
    s.rect(
        VX - E - 16,
        JY - 15,
        2 * E + 32,
        30,
        s.lin([(0, tier, 0), (0.5, tier, 0.55 if held else 0.42), (1, tier, 0)]),
        2,
    )
    s.rect(VX - E - 16, JY - 3.4, 2 * E + 32, 6.8, INK, 3.4, 0.8)
    s.rect(
        VX - E - 14,
        JY - 2.2,
        2 * E + 28,
        4.4,
        s.lin([(0, tier), (0.12, "#fff"), (0.88, "#fff"), (1, tier)], 0, 0, 1, 0),
        2.2,
    )
    for o in C:
        s.path(
            SHAPE["tap"],
            INK,
            0.45,
            "#fff",
            3.2 / (LANES[n][2] / 100) * 0.62,
            f'transform="translate({VX + o:g} {JY:g}) scale({LANES[n][2] / 100:g})" stroke-opacity=".75"',
        )
    for g in (-1, 1):
        s.path(
            f"M{VX + g * (E + 12):g} {JY:g}l{g * 11:g} -14l{g * 16:g} 14l{-g * 16:g} 14Z",
            s.lin([(0, "#fff"), (1, tier)]),
            1,
            INK,
            2,
        )


KEYS = {4: "D F J K".split(), 7: "S D F ␣ J K L".split(), 13: "Z S X D C V G B H N J M ,".split()}


def caps(s, n, C):
    for o, k in zip(C, KEYS[n]):
        x, y = P(o, 1.125)
        w = 26 if n == 13 else 34
        s.rect(x - w / 2, y - 13, w, 25, INK, 6, 0.62, 'stroke="#fff" stroke-opacity=".35"')
        if k == "␣":
            s.path(f"M{x - 8:g} {y - 2:g}v5h16v-5", stroke=TEXT, sw=2)
        else:
            s.t(x, y + 5, k, 13, TEXT, "b", "middle", op=0.9)


def num(n):
    return "{:,}".format(n)


def hud(s, L, v, score, cm, wd, song, diff, deck, tier, bonus, group, target, low=False, cardpts=0, item=None):
    # score and wings
    s.a(f'<ellipse cx="568" cy="58" rx="330" ry="66" fill="{s.rad([(0, INK, 0.88), (0.6, INK, 0.55), (1, INK, 0)])}"/>')
    s.t(568, 22, "SCORE", 10.5, MUTED, "b", "middle", 3)
    s.t(
        568,
        62,
        num(score),
        42,
        INK,
        "x",
        "middle",
        0,
        0.8,
        f'stroke="{INK}" stroke-width="7" stroke-linejoin="round"',
    )
    s.t(568, 62, num(score), 42, s.lin([(0, "#fff"), (1, "#D5CEFF")]), "x", "middle")
    wings(s, 568, 91, L, v, 1, low)
    # song, top left
    t = next(q for q in SONGS if q[0] == song)
    s.rect(16, 14, 292, 62, INK, 12, 0.62)
    s.jacket(song, 21, 19, 52, 9)
    s.t(84, 40, t[1], 16, TEXT, "b")
    s.t(84, 59, GROUP[t[2]]["name"], 11.5, MUTED, "l")
    dc = dict(Easy=GREEN, Normal=CYAN, Hard=PINK)[diff]
    s.rect(232, 46, 66, 20, dc, 10, 0.22, f'stroke="{dc}"')
    s.t(265, 60, diff, 11, mix(dc, "#FFFFFF", 0.5), "b", "middle")
    s.rect(16, 82, 292, 4, "#fff", 2, 0.14)
    s.rect(16, 82, 171, 4, s.lin([(0, CYAN), (1, PINK)], 0, 0, 1, 0), 2)
    s.circ(187, 84, 5, "#fff")
    # pause and target, top right
    s.rect(1070, 14, 50, 50, INK, 12, 0.66, f'stroke="{MUTED}" stroke-opacity=".5"')
    s.rect(1086, 28, 6.5, 22, TEXT, 2)
    s.rect(1098, 28, 6.5, 22, TEXT, 2)
    s.rect(876, 14, 184, 50, INK, 12, 0.62)
    s.path("M895 50V27L911 33L895 39", stroke=GOLD, sw=3.2)
    s.t(922, 33, "TARGET", 9.5, MUTED, "b", ls=1.6)
    s.t(922, 53, num(target), 16, GOLD, "x")
    if item:
        s.rect(980, 70, 140, 34, INK, 10, 0.6)
        s.path("M993 79H1007L1011 85L1000 97L989 85Z", VIOLET, 1, "#fff", 1.4)
        s.t(1019, 92, f"×{int(item)}", 15, TEXT, "x")
        s.t(1112, 91, "event", 10, MUTED, "l", "end")
    # card on stage, left: next cards wait behind it
    x, y = 34, 136
    (a, g, lv), (a2, g2, l2), (a3, g3, l3) = deck
    s.g(f'transform="translate({x + 98:g} {y + 20:g}) rotate(9)"')
    card_small(s, 0, 0, a3, g3, l3, k=0.74)
    s.rect(0, 0, 68, 96, INK, 6, 0.45)
    s.e()
    s.g(f'transform="translate({x + 54:g} {y + 7:g}) rotate(4.5)"')
    card_small(s, 0, 0, a2, g2, l2, k=0.88)
    s.rect(0, 0, 81, 114, INK, 7, 0.22)
    s.e()
    s.rect(x - 8, y - 8, 108, 146, "none", 14, 0.8, f'stroke="{tier}" stroke-width="6" {s.blur(6)}')
    card_small(s, x, y, a, g, lv)
    s.rect(x - 4, y + 142, 172, 40, INK, 10, 0.68)
    nm = next(q for q in CAST if q["id"] == a)["name"]
    s.t(x + 8, y + 159, nm, 13.5, TEXT, "b")
    s.t(x + 8, y + 174, "on stage", 10, MUTED, "l")
    s.t(x + 158, y + 168, f"+{num(cardpts)}", 17, mix(tier, "#FFFFFF", 0.35), "x", "end")
    for i in range(4):
        s.rect(x - 4 + i * 43.5, y + 187, 40, 4.5, tier if i < 3 else "#fff", 2.2, 1 if i < 3 else 0.2)
    # fever word and bonus, right
    if L > 1:
        X, Y = 1108, 178
        f = FEVER[L]
        s.t(X, Y, f[0], 38, f[1] if L < 5 else VIOLET, "x", "end", 1, 0.9, s.blur(9))
        s.t(X, Y + 2, f[0], 38, INK, "x", "end", 1, 1, f'stroke="{INK}" stroke-width="8" stroke-linejoin="round"')
        s.t(X, Y, f[0], 38, s.lin([(0, "#fff"), (0.5, f[1] if L < 5 else "#CFE9FF"), (1, f[2])]), "x", "end", 1)
        s.rect(X - 176, Y + 14, 180, 40, INK, 10, 0.68)
        s.t(X - 164, Y + 39, "bonus", 11, MUTED, "l")
        s.t(X - 8, Y + 41, f"+{num(bonus)}", 19, GOLD, "x", "end")
        for i in range(4):
            s.path(
                f"M{X - 34 - (3 - i) * 27:g} {Y + 71:g}l6 -9h20l-6 9Z",
                (f[1] if L < 5 else ramp(s, 5)) if i < L - 1 else "#fff",
                1 if i < L - 1 else 0.2,
            )
    # judgement and combo
    combo(s, 568, 187, cm, 56)
    word(s, 568, 225, wd, 30)
    s.t(
        568,
        247,
        f"+{num(cardpts)}",
        14,
        mix(tier, "#FFFFFF", 0.45),
        "x",
        "middle",
        0,
        1,
        f'stroke="{INK}" stroke-width="4" paint-order="stroke"',
    )


def play(n):
    s = Doc(1136, 640, None)
    if n == 13:
        L, v, tier, group = 3, 0.58, GOLD, "aurora"
    elif n == 4:
        L, v, tier, group = 1, 0.42, CYAN, "comet"
    else:
        L, v, tier, group = 5, 0.83, "#FF8FD0", "lantern"
    stage(s, L, n)
    pr = {13: (2, 5, 9), 4: (1, 2), 7: (3,)}[n]
    C, nw, E = field(s, n, L, pr, tier=tier)
    N = []
    at = lambda i, p, dx=0: (*P(C[i] + dx, p), nw * p)
    if n == 13:
        B = [
            ((9, 0.34), (9, 1.0), "start", "held"),
            ((2, 0.56), (4, 0.40), "slide", None),
            ((4, 0.40), (4, 0.27), "slide", None),
            ((11, 0.50), (11, 0.25), "start", None),
        ]
        N = [
            ("tap", 6, 0.255),
            ("tap", 1, 0.275),
            ("star", 7, 0.335),
            ("tap", 0, 0.40),
            ("tap", 12, 0.40),
            ("tap", 5, 0.47),
            ("tap", 8, 0.47),
            ("slide", 2, 0.56),
            ("joint", 4, 0.40),
            ("end", 4, 0.27),
            ("start", 11, 0.50),
            ("end", 11, 0.25),
            ("end", 9, 0.34),
            ("tap", 3, 0.70),
            ("tap", 10, 0.70),
            ("star", 6, 0.82),
            ("tap", 0, 0.90),
        ]
        H = [(5, CYAN, 0.30, 1), (9, GREEN, 0.12, 0.9), (2, CYAN, 0.62, 1)]
    elif n == 7:
        B = [
            ((5, 0.38), (5, 1.0), "start", "held"),
            ((1, 0.60), (2, 0.42), "slide", None),
            ((2, 0.42), (3, 0.28), "slide", None),
        ]
        N = [
            ("tap", 6, 0.26),
            ("tap", 0, 0.33),
            ("end", 5, 0.38),
            ("joint", 2, 0.42),
            ("end", 3, 0.28),
            ("slide", 1, 0.60),
            ("tap", 6, 0.50),
            ("event", 4, 0.60),
            ("tap", 3, 0.72),
            ("tap", 0, 0.72),
            ("star", 2, 0.88),
        ]
        H = [(3, CYAN, 0.34, 0.8), (5, GREEN, 0.12, 0.75)]
    else:
        B = [((2, 0.42), (2, 1.0), "start", "held"), ((0, 0.62), (0, 0.30), "start", None)]
        N = [
            ("tap", 3, 0.27),
            ("tap", 1, 0.33),
            ("end", 0, 0.30),
            ("end", 2, 0.42),
            ("star", 3, 0.50),
            ("start", 0, 0.62),
            ("slide", 1, 0.56),
            ("tap", 3, 0.80),
        ]
        H = [(1, CYAN, 0.32, 0.8), (2, GREEN, 0.10, 0.72)]
    line(s, n, C, E, tier, True)
    caps(s, n, C)
    for (i, p), (j, q), k, st in B:
        x0, y0, w0 = at(i, p)
        x1, y1, w1 = at(j, q)
        ribbon(s, x0, y0, w0, x1, y1, w1, k, st)
    for k, i, p in sorted(N, key=lambda q: q[2]):
        x, y, w = at(i, p)
        note(s, k, x, y, w, 3, halo=FEVER[L][1] if L > 1 else None)
    for i, c, t, b in H:
        hit(s, VX + C[i], JY, nw * 1.25, c, t, b)
    if n == 13:
        hud(
            s,
            L,
            v,
            1284560,
            347,
            "STELLAR",
            "ninefold",
            "Hard",
            (("ilsabet", "S", 4), ("vessaly", "A", 3), ("norrin", "R", 12)),
            tier,
            12480,
            group,
            1500000,
            cardpts=412,
            item=18,
        )
    elif n == 7:
        hud(
            s,
            L,
            v,
            902740,
            238,
            "STELLAR",
            "thirteen",
            "Normal",
            (("fenrisa", "R", 12), ("odalric", "S", 3), ("hanae", "A", 2)),
            tier,
            46310,
            group,
            980000,
            cardpts=688,
            item=7,
        )
    else:
        hud(
            s,
            L,
            v,
            386200,
            52,
            "PERFECT",
            "tailwind",
            "Easy",
            (("kitsel", "A", 2), ("bastian", "B", 4), ("wrenna", "C", 3)),
            tier,
            0,
            group,
            450000,
            cardpts=166,
        )
    s.save(f"screen-play-{int(n)}lanes", n != 7)


# ------------------------------------------------------------------ loading
def loading():
    s = Doc(1136, 640, NIGHT)
    s.backdrop("aurora", 0, -60, -190, 2.66)
    s.rect(0, 0, 1136, 640, s.lin([(0, INK, 0.15), (0.42, INK, 0.45), (1, INK, 0.82)], 0, 0, 1, 0))
    s.rect(0, 420, 1136, 220, s.lin([(0, INK, 0), (1, INK, 0.85)]))
    s.a(
        '<ellipse cx="236" cy="300" rx="330" ry="330" '
        f'fill="{s.rad([(0, "#BFF3FF", 0.50), (0.5, CYAN, 0.16), (1, CYAN, 0)])}"/>'
    )
    s.figure("ilsabet", 236, 248, 1.06)
    s.a(
        '<ellipse cx="130" cy="590" rx="330" ry="120" '
        f'fill="{s.rad([(0, INK, 0.92), (0.55, INK, 0.62), (1, INK, 0)])}"/>'
    )
    s.t(40, 556, "Ilsabet", 30, TEXT, "x")
    s.mark("aurora", 50, 582, 9)
    s.t(68, 587, "Aurora Nine", 14, MUTED, "l")
    # song header
    X = 500
    s.rect(X - 6, 44, 152, 152, CYAN, 16, 0.5, s.blur(12))
    s.jacket("ninefold", X, 50, 140, 12)
    s.rect(X, 50, 140, 140, "none", 12, 1, 'stroke="#fff" stroke-opacity=".55" stroke-width="2"')
    s.t(X + 164, 76, "NOW PLAYING", 11, CYAN, "b", ls=2.4)
    s.t(X + 162, 118, "Ninefold Sky", 36, TEXT, "x")
    s.t(X + 164, 144, "Aurora Nine", 16, MUTED, "l")
    s.rect(X + 164, 158, 132, 30, PINK, 15, 0.22, f'stroke="{PINK}" stroke-width="1.6"')
    s.t(X + 180, 178, "Hard", 14, "#FFD0E4", "x")
    for j in range(13):
        s.rect(X + 222 + j * 4.9, 167, 3, 12, PINK, 1)

    # records
    def row(y, head, c, g, face, nm, sc, art, gr, lv):
        s.rect(X, y, 596, 102, INK, 12, 0.62, 'stroke="#ffffff1f"')
        s.rect(X, y + 14, 4, 74, c, 2)
        s.t(X + 22, y + 27, head, 11, c, "b", ls=1.6)
        s.face(face, X + 48, y + 63, 24, c, 2.5)
        s.circ(X + 92, y + 63, 15, "#1A1740", 0.9)
        s.mark(g, X + 92, y + 63, 10)
        s.t(X + 120, y + 58, nm, 16, TEXT, "b")
        s.t(X + 120, y + 84, sc, 24, "#fff", "x")
        card_small(s, X + 596 - 76, y + 7, art, gr, lv, k=0.67)

    row(214, "WORLD RECORD", GOLD, "velvet", "saffira", "Ovelline", "2,764,120", "norrin", "R", 33)
    row(326, "MY RECORD", CYAN, "aurora", "ysenne", "Orrin_Vale", "1,284,560", "ilsabet", "S", 4)
    # mission
    y = 438
    s.rect(X, y, 596, 72, mix(GOLD, INK, 0.84), 12, 0.86, f'stroke="{GOLD}" stroke-opacity=".75" stroke-width="1.6"')
    icon(s, "flag", X + 32, y + 36, 12, GOLD)
    s.t(X + 58, y + 29, "CHALLENGE", 11, GOLD, "b", ls=1.6)
    s.t(X + 58, y + 54, "1,500,000", 22, "#fff", "x")
    s.t(X + 196, y + 53, "points to clear", 13, MUTED, "l")
    s.rect(X + 364, y + 14, 1.2, 44, GOLD, 0, 0.4)
    s.t(X + 382, y + 29, "REWARD", 11, MUTED, "b", ls=1.6)
    currency(s, "gem", X + 395, y + 48, 11)
    s.t(X + 410, y + 54, "30", 18, TEXT, "x")
    currency(s, "phones", X + 467, y + 48, 11)
    s.t(X + 483, y + 54, "2", 18, TEXT, "x")
    # progress: the wing opens
    v = 0.64
    n = 46
    x0 = 40
    w = 1056 / n
    for i in range(n):
        x = x0 + i * w
        on = i / n < v
        P = f"M{x:.1f} 616L{x + 8:.1f} 600L{x + w + 3:.1f} 600L{x + w - 5:.1f} 616Z"
        s.path(P, s.lin([(0, CYAN), (1, PINK)], 40, 0, 1096, 0, True) if on else "#ffffff", 1 if on else 0.13)
        if on and (i + 1) / n >= v:
            s.a(
                f'<ellipse cx="{x + w / 2:g}" cy="608" rx="46" ry="22" '
                f'fill="{s.rad([(0, "#fff", 0.9), (0.3, PINK, 0.6), (1, PINK, 0)])}"/>'
            )
            s.path(P, "#fff")
    s.t(1096, 588, "64 %", 15, TEXT, "x", "end")
    s.t(1048, 588, "Setting the stage", 13, MUTED, "l", "end")
    s.save("screen-play-loading")


# ------------------------------------------------------------------ sheet: everything that moves on the lanes
def panel(s, x, y, w, h, title=None, sub=None):
    s.rect(x, y, w, h, DUSK, 12, 0.72, f'stroke="{LINE}"')
    if title:
        s.t(x + 18, y + 27, title, 14, TEXT, "b")
    if sub:
        s.t(x + w - 18, y + 27, sub, 11.5, MUTED, "l", "end")


def notes():
    W, H = 1400, 1392
    s = Doc(W, H)
    s.rect(0, 0, W, H, s.rad([(0, "#2B2760"), (1, NIGHT)], 0.5, 0.1, 0.8))
    s.t(40, 52, "Notes and stage effects", 26, TEXT, "x")
    s.t(378, 52, "shape and colour say the kind; fever only changes the halo", 13, MUTED, "l")
    # kinds
    panel(s, 40, 76, 1320, 168, "Note kinds", "drawn at 100 units wide; the white rim and the dark edge never change")
    for i, (k, a, b) in enumerate(
        (
            ("tap", "Tap", "press on the line"),
            ("start", "Long start", "press and hold"),
            ("joint", "Long joint", "keep holding"),
            ("end", "Long end", "let go"),
            ("slide", "Slide", "move to the next lane"),
            ("star", "Star note", "score note, 1.1x"),
            ("event", "Event note", "collects an item"),
        )
    ):
        x = 134 + i * 189
        s.rect(x - 78, 116, 156, 76, "#120F33", 10, 1, f'stroke="{LINE}"')
        note(s, k, x, 154, 112, 4)
        s.t(x, 212, a, 13, TEXT, "b", "middle")
        s.t(x, 229, b, 11, MUTED, "l", "middle")
    # beat pulse
    panel(
        s,
        40,
        260,
        1320,
        166,
        "Beat pulse: 12 frames, one beat",
        "frame = floor(beat position x 11.99); flash on the beat, light line runs outwards",
    )
    for f in range(12):
        x = 100 + f * 109
        s.rect(x - 48, 300, 96, 108, "#120F33", 8)
        note(s, "tap", x, 322, 74, f)
        note(s, "slide", x, 356, 74, f)
        note(s, "star", x, 390, 62, f)
        s.t(x, 419, f, 9.5, MUTED, "l", "middle")
    # bodies
    panel(s, 40, 442, 430, 232, "Long bodies")
    for i, (k, st, lab) in enumerate(
        (("start", None, "waiting"), ("start", "held", "held"), ("start", "missed", "missed"), ("slide", None, "slide"))
    ):
        x = 98 + i * 104
        dx = 0 if k == "start" else 26
        s.rect(x - 44, 480, 88, 168, "#120F33", 8)
        ribbon(s, x - dx, 504, 52, x + dx * 0.5, 620, 74, k, st)
        if st != "missed":
            note(s, "end", x - dx, 502, 50, 5)
            note(s, "start" if k == "start" else "slide", x + dx * 0.5, 620, 72, 5)
        else:
            note(s, "end", x - dx, 502, 50, 11, op=0.35)
            note(s, "start", x, 620, 72, 11, op=0.35)
        s.t(x, 665, lab, 11, MUTED, "l", "middle")
    # hits
    panel(s, 486, 442, 874, 232, "Hit effect", "260 ms in all; the column leaves first, the kite ring last")
    for i, (t, ms) in enumerate(((0, "0"), (0.15, "40"), (0.35, "90"), (0.55, "145"), (0.78, "200"), (0.95, "245"))):
        x = 556 + i * 104
        s.rect(x - 48, 480, 96, 168, "#120F33", 8)
        hit(s, x, 596, 58, CYAN, t, 0.86)
        s.t(x, 665, ms + " ms", 11, MUTED, "l", "middle")
    for i, (c, lab, b) in enumerate(((GREEN, "held, every 80 ms", 0.7), (GOLD, "star note", 1.05))):
        x = 1184 + i * 112
        s.rect(x - 52, 480, 104, 168, "#120F33", 8)
        hit(s, x, 596, 58, c, 0.28, b)
        if c == GOLD:
            s.path(star(x, 574, 26, 13), GOLD, 1, "#fff", 2.5)
        s.t(x, 665, lab, 11, MUTED, "l", "middle")
    # words and digits
    panel(s, 40, 690, 660, 220, "Judgement words and combo")
    for i, (k, g) in enumerate(
        (
            ("STELLAR", "timing rate 0.7 and better"),
            ("PERFECT", "0.3 and better"),
            ("GOOD", "inside the window"),
            ("MISS", "shake 0.5 s, combo falls"),
        )
    ):
        x = 196 + i % 2 * 310
        y = 760 + i // 2 * 54
        word(s, x, y, k, 32, 1)
        s.t(x, y + 17, g, 10, MUTED, "l", "middle")
    s.rect(58, 842, 624, 52, "#120F33", 8)
    for i in range(10):
        combo(s, 92 + i * 34, 882, i, 40, False)
    combo(s, 474, 880, 100, 31, False, "#fff", CYAN)
    combo(s, 554, 880, 300, 31, False, "#fff", GOLD)
    combo(s, 634, 880, 500, 31, False, "#FFE9F5", PINK)
    # gauges
    panel(s, 716, 690, 644, 220, "Wing gauge", "fills from the badge outwards, 12 feathers a side")
    for i, (L, v, low, lab) in enumerate(
        (
            (0, 0.92, False, "life, safe"),
            (0, 0.5, False, "life, below 60 %"),
            (0, 0.25, True, "life, below 33 %: siren"),
            (1, 0.66, False, "ready"),
            (2, 0.4, False, "fever"),
            (3, 0.58, False, "blaze"),
            (4, 0.75, False, "surge"),
            (5, 1, False, "nova"),
        )
    ):
        x = 876 + i % 2 * 324
        y = 746 + i // 2 * 41
        if low:
            s.a(f'<ellipse cx="{x:g}" cy="{y:g}" rx="150" ry="24" fill="{s.rad([(0, RED, 0.55), (1, RED, 0)])}"/>')
        wings(s, x, y, L, v, 0.68, low)
        s.t(x - 146, y + 20, lab, 9.5, MUTED, "l")
    # fever styles
    panel(
        s,
        40,
        926,
        1320,
        426,
        "Fever styles",
        "fade 1.5 s; each style lends its colour to beams, lane glow, rails, note halo and gauge",
    )
    for L, (nm, c, c2, tint) in enumerate(FEVER):
        x, y, w, h = 58 + L * 214.5, 968, 206, 300
        s.g(s.clip(rr(x, y, w, h, 10)))
        s.rect(x, y, w, h, s.lin([(0, "#0A0819"), (0.3, mix(tint, c if L < 5 else VIOLET, 0.25)), (1, "#0A0819")]))
        cc = VIOLET if L == 5 else (CYAN if L == 0 else c)
        vx, vy = x + w / 2, y + 34
        s.a(
            f'<ellipse cx="{vx:g}" cy="{y + 56:g}" rx="130" ry="60" '
            f'fill="{s.rad([(0, mix(cc, "#FFFFFF", 0.4), 0.8), (1, cc, 0)])}"/>'
        )
        for a, q in ((-120, c2), (-50, cc), (50, c2), (120, cc)):
            s.path(
                f"M{vx + a * 0.5 - 3:g} {y:g}L{vx + a * 0.5 + 3:g} {y:g}L{vx + a * 1.3 + 24:g} {y + 220:g}"
                f"L{vx + a * 1.3 - 24:g} {y + 220:g}Z",
                s.lin([(0, q, 0.55 if L else 0.25), (1, q, 0)]),
            )
        pp = lambda o, p: (vx + o * p, vy + (y + 246 - vy) * p)
        for i in range(4):
            o = (i - 1.5) * 45
            s.path(
                poly(pp(o - 22, 0.16), pp(o + 22, 0.16), pp(o + 22, 1.3), pp(o - 22, 1.3)),
                s.lin([(0, "#2A2668", 0), (0.2, "#241F5C", 0.5), (0.5, "#1D1950", 1), (1, "#120F33")]),
            )
            if i == 1:
                s.path(
                    poly(pp(o - 22, 0.16), pp(o + 22, 0.16), pp(o + 22, 1.3), pp(o - 22, 1.3)),
                    s.lin([(0, cc, 0), (1, cc, 0.7)]),
                )
            for g in (-1, 1):
                s.path(
                    f"M{xy(pp(o + g * 22, 0.2))}L{xy(pp(o + g * 22, 1.3))}",
                    stroke=mix(cc, "#6F6BC8", 0.4),
                    sw=1.2,
                    op=0.7,
                )
        s.rect(x, y + 243, w, 6, s.lin([(0, cc, 0.2), (0.5, "#fff"), (1, cc, 0.2)], 0, 0, 1, 0), 3)
        for k, i, p in (("tap", 0, 0.40), ("star", 2, 0.58), ("tap", 3, 0.80)):
            a, b = pp((i - 1.5) * 45, p)
            note(s, k, a, b, 42 * p, 4, halo=cc if L > 1 else None)
        hit(s, vx - 22.5, y + 246, 40, cc if L > 1 else CYAN, 0.3, 0.9)
        if L == 5:
            r = random.Random(8)
            for i in range(26):
                a, d = r.uniform(0, 6.28), r.uniform(40, 190)
                s.path(
                    star(vx + math.cos(a) * d, vy + 60 + math.sin(a) * d * 0.8, r.uniform(3, 8), 1, 4),
                    (PINK, GOLD, CYAN, "#fff")[i % 4],
                    0.9,
                )
        s.e()
        s.rect(x, y, w, h, "none", 10, 1, f'stroke="{ramp(s, L) if L else GREEN}" stroke-width="2"')
        s.t(x + 4, y + h + 24, f"{int(L)}  {nm}", 15, c if L < 5 else "#fff", "x")
        s.rect(x + 4, y + h + 34, 30, 12, c, 4)
        s.rect(x + 38, y + h + 34, 30, 12, c2, 4)
        s.rect(x + 72, y + h + 34, 30, 12, tint, 4, 1, f'stroke="{LINE}"')
        s.t(x + 4, y + h + 62, f"{c}  {c2}", 9.5, MUTED, "l")
    s.save("play-notes")


# ------------------------------------------------------------------ result
def result(tab="cards"):
    s = Doc(1136, 640, NIGHT)
    s.backdrop("orchard", 0, -180, -190, 2.95)
    s.rect(0, 0, 1136, 640, s.lin([(0, INK, 0.10), (0.34, INK, 0.42), (1, INK, 0.80)], 0, 0, 1, 0))
    for x, a, c in ((560, 300, GOLD), (560, 560, PINK), (560, 820, CYAN)):
        s.path(f"M{x - 8:g} 40L{x + 8:g} 40L{a + 90:g} 660L{a - 90:g} 660Z", s.lin([(0, c, 0.42), (1, c, 0)]))
    s.a(
        '<ellipse cx="196" cy="330" rx="300" ry="300" '
        f'fill="{s.rad([(0, "#FFD0E8", 0.55), (0.5, PINK, 0.18), (1, PINK, 0)])}"/>'
    )
    s.figure("pomelline", 196, 296, 0.98)
    r = random.Random(11)
    for i in range(90):
        x, y = r.uniform(0, 760), r.uniform(60, 600)
        c = r.choice((PINK, CYAN, GOLD, GREEN, VIOLET, "#fff"))
        if not (90 < x < 310 and 190 < y < 420) and not (400 < x < 740 and 190 < y):
            s.a(
                f'<rect x="-4" y="-2.4" width="{r.uniform(5, 12):g}" height="5" rx="1" fill="{c}" '
                f'opacity="{r.uniform(0.45, 1):.2f}" transform="translate({x:.0f} {y:.0f}) '
                f'rotate({r.uniform(0, 180):.0f}) skewX({r.uniform(-30, 30):.0f})"/>'
            )
    s.rect(0, 430, 1136, 210, s.lin([(0, INK, 0), (0.6, INK, 0.72), (1, INK, 0.94)]))
    topbar(s)
    # song
    s.jacket("sugar", 28, 536, 76, 10)
    s.rect(28, 536, 76, 76, "none", 10, 1, 'stroke="#fff" stroke-opacity=".6" stroke-width="1.6"')
    s.t(118, 563, "Sugar Voltage", 19, TEXT, "x")
    s.t(118, 583, "Neon Orchard", 13, MUTED, "l")
    s.rect(118, 591, 56, 20, PINK, 10, 0.25, f'stroke="{PINK}"')
    s.t(146, 605, "Hard", 11, "#FFD0E4", "b", "middle")
    # stars, badge, score
    X = 570
    for i, (dx, dy, q) in enumerate(((-74, 10, 27), (0, -4, 37), (74, 10, 27))):
        on = i < 3
        s.path(star_d(X + dx, 122 + dy, q * 1.3), GOLD, 0.8, ex=s.blur(9))
        s.path(star_d(X + dx, 125 + dy, q * 1.12), "#6A3206", 1, "#6A3206", 7)
        s.path(star_d(X + dx, 122 + dy, q), s.lin([(0, "#FFF9DC"), (0.5, GOLD), (1, "#F08A2A")]), 1, "#FFF3C4", 2.4)
    for e in (-1, 1):
        for i in range(4):
            a = 104 + i * 15
            h = 18 - i * 3
            s.path(
                "M%g %gL%g %gL%g %gL%g %gZ"
                % tuple(
                    q
                    for p, t in ((a, -h / 2), (a + 9, -h / 2 - 2), (a + 16, h / 2 - 2), (a + 7, h / 2))
                    for q in (X + e * p, 208 - i * 3 + t)
                ),
                (PINK, "#FF86BC", GOLD, "#FFE9A8")[i],
                1,
                INK,
                2,
            )
    s.t(X, 222, "CLEARED", 40, PINK, "x", "middle", 1, 0.8, s.blur(9))
    s.t(
        X,
        224,
        "CLEARED",
        40,
        "#5A0F40",
        "x",
        "middle",
        1,
        1,
        'stroke="#5A0F40" stroke-width="9" stroke-linejoin="round"',
    )
    s.t(X, 222, "CLEARED", 40, s.lin([(0, "#fff"), (0.5, "#FFE0EF"), (1, "#FF8FC4")]), "x", "middle", 1)
    s.rect(404, 244, 332, 130, INK, 12, 0.66, 'stroke="#ffffff24"')
    s.t(X, 268, "TOTAL SCORE", 11, MUTED, "b", "middle", 2.4)
    s.t(X, 318, "1,964,280", 50, s.lin([(0, "#fff"), (1, "#D5CEFF")]), "x", "middle")
    s.rect(X - 78, 332, 156, 28, s.lin([(0, GOLD), (1, "#FF9A3A")], 0, 0, 1, 0), 14)
    s.path(star_d(X - 60, 346, 7), "#5A2E08")
    s.t(X + 8, 351, "NEW RECORD", 13, "#4A2400", "x", "middle")
    for i, (ic, c, a, b, ok) in enumerate(
        (
            ("flag", GOLD, "Challenge 1,650,000", "cleared", 1),
            ("gem", VIOLET, "Event items", "+ 18", 0),
            ("cup", CYAN, "Weekly bonus", "+ 5 %", 0),
        )
    ):
        y = 386 + i * 42
        s.rect(404, y, 332, 36, INK, 10, 0.62)
        icon(s, ic, 424, y + 18, 8, c)
        s.t(442, y + 23, a, 13, TEXT, "b")
        s.t(724, y + 23.5, b, 14, GREEN if ok else c, "x", "end")
    # right panel with two tabs
    x, y, w = 752, 72, 360
    s.rect(x, y, w, 440, INK, 12, 0.70, 'stroke="#ffffff24"')
    s.rect(x + 12, y + 12, w - 24, 36, "#211E4C", 18)
    on = tab == "cards"
    s.rect(x + 14 + (0 if on else (w - 28) / 2), y + 14, (w - 28) / 2, 32, s.lin([(0, "#6BDFFF"), (1, "#1FA8E0")]), 16)
    s.t(x + 14 + (w - 28) * 0.25, y + 35, "Cards", 13.5, "#06223A" if on else MUTED, "b", "middle")
    s.t(x + 14 + (w - 28) * 0.75, y + 35, "Notes", 13.5, MUTED if on else "#06223A", "b", "middle")
    if on:
        best = 512400
        for i, (a, g, lv, th, sc) in enumerate(
            (
                ("pomelline", "S", 4, "First Light", 512400),
                ("marisol", "R", 9, "First Light", 468900),
                ("quillon", "A", 3, "First Light", 371200),
                ("dex", "B", 5, "Street Bloom", 334180),
                ("clemary", "A", 1, "Street Bloom", 277600),
            )
        ):
            Y = y + 60 + i * 75
            s.rect(x + 12, Y, w - 24, 69, "#2B2760", 10, 0.72 if i else 0.95)
            card_small(s, x + 19, Y + 5, a, g, lv, k=0.45)
            nm = next(q for q in CAST if q["id"] == a)["name"]
            s.t(x + 72, Y + 24, nm, 14.5, TEXT, "b")
            s.t(x + 72, Y + 41, th, 11, MUTED, "l")
            s.t(x + w - 24, Y + 33, num(sc), 17, "#fff", "x", "end")
            s.rect(x + 72, Y + 51, w - 108, 8, "#fff", 4, 0.12)
            s.rect(x + 72, Y + 51, (w - 108) * sc / best, 8, s.lin([(0, PINK), (1, GOLD)], 0, 0, 1, 0), 4)
            if not i:
                s.rect(x + 158, Y + 12, 56, 15, GOLD, 7.5)
                s.t(x + 186, Y + 23, "LEADER", 8.5, "#4A2400", "x", "middle", 0.6)
    else:
        for i, (k, n, c) in enumerate(
            (("STELLAR", 611, CYAN), ("PERFECT", 74, GOLD), ("GOOD", 12, GREEN), ("MISS", 3, "#8A86B8"))
        ):
            Y = y + 62 + i * 76
            s.rect(x + 12, Y, w - 24, 68, "#2B2760", 10, 0.8)
            word(s, x + 106, Y + 37, k, 23)
            s.t(x + w - 26, Y + 39, num(n), 26, "#fff", "x", "end")
            s.rect(x + 28, Y + 51, w - 56, 7, "#fff", 3.5, 0.12)
            s.rect(x + 28, Y + 51, max(7, (w - 56) * n / 611), 7, c, 3.5)
        s.t(x + 28, y + 396, "Longest combo", 13, MUTED, "l")
        s.t(x + w - 26, y + 400, "412", 24, s.lin([(0, "#fff"), (1, CYAN)]), "x", "end")
    button(s, 404, 536, 160, 76, "Retry", "sec", "retry", 18, "uses 1 headphone")
    button(s, 576, 536, 160, 76, "Lobby", "sec", "home", 18, "back to the lobby")
    button(s, 752, 536, 360, 76, "Choose a song", "primary", "note", 23)
    s.save("screen-play-result" if on else "screen-play-result-notes", on)


# ------------------------------------------------------------------ interface parts shared by the screens outside play
def icon(s, k, x, y, r=9, c=TEXT, w=2.2):
    u = r / 9
    M = lambda d: moved(d, lambda a, b: (x + a * u, y + b * u))
    if k == "phones":
        s.path(M("M-8 4C-9 -12 9 -12 8 4"), stroke=c, sw=w * u)
        s.rect(x - 9.6 * u, y + 1 * u, 5 * u, 8 * u, c, 2 * u)
        s.rect(x + 4.6 * u, y + 1 * u, 5 * u, 8 * u, c, 2 * u)
    if k == "note":
        s.circ(x - 4.6 * u, y + 5.4 * u, 3.5 * u, c)
        s.circ(x + 4.8 * u, y + 3.6 * u, 3.5 * u, c)
        s.path(M("M-1.6 5L-1.6 -6.4L7.8 -8.2L7.8 3"), stroke=c, sw=2.3 * u)
    if k == "gem":
        s.path(M("M-5.5 -6.5L5.5 -6.5L9 -1.5L0 8.5L-9 -1.5Z"), c)
        s.path(M("M-9 -1.5L9 -1.5M-3 -1.5L0 8.5L3 -1.5L0 -6.5Z"), stroke=INK, sw=1.1 * u, op=0.5)
    if k == "coin":
        s.circ(x, y, 8.6 * u, c)
        s.path(M("M0 -5L4 0L0 5L-4 0Z"), INK, 0.6)
    if k == "heart":
        s.path(M("M0 8C-6 3 -9 0 -9 -4C-9 -9 -2 -10 0 -4.6C2 -10 9 -9 9 -4C9 0 6 3 0 8Z"), c)
    if k == "heart0":
        s.path(M("M0 8C-6 3 -9 0 -9 -4C-9 -9 -2 -10 0 -4.6C2 -10 9 -9 9 -4C9 0 6 3 0 8Z"), stroke=c, sw=w * 0.85 * u)
    if k == "lock":
        s.rect(x - 7 * u, y - 1.5 * u, 14 * u, 10 * u, c, 2.4 * u)
        s.path(M("M-4.4 -1C-4.4 -10 4.4 -10 4.4 -1"), stroke=c, sw=w * u)
    if k == "play":
        s.path(M("M-5 -7.5L8 0L-5 7.5Z"), c, 1, c, 2 * u)
    if k == "back":
        s.path(M("M3 -7L-5 0L3 7"), stroke=c, sw=3 * u)
    if k == "menu":
        s.path(M("M-7 -5L7 -5M-7 0L7 0M-7 5L7 5"), stroke=c, sw=w * u)
    if k == "mail":
        s.rect(x - 8 * u, y - 6 * u, 16 * u, 12 * u, c, 2.4 * u)
        s.path(M("M-6.5 -4L0 1L6.5 -4"), stroke="#2C2860", sw=1.8 * u)
    if k == "flag":
        s.path(M("M-6 9L-6 -8L7 -4L-6 1"), stroke=c, sw=w * u)
    if k == "cup":
        s.path(M("M-5 -8L5 -8L4.4 -1C3.5 3.5 -3.5 3.5 -4.4 -1Z"), c)
        s.path(M("M-5 -6C-11 -6 -9 1 -4 0M5 -6C11 -6 9 1 4 0M0 3L0 7M-4 8L4 8"), stroke=c, sw=1.9 * u)
    if k == "sort":
        s.path(M("M-4 -7L-4 7M-7.5 3.5L-4 7L-0.5 3.5M4 7L4 -7M0.5 -3.5L4 -7L7.5 -3.5"), stroke=c, sw=2 * u)
    if k == "info":
        s.circ(x, y, 8.4 * u, ex=f'stroke="{c}" stroke-width="{1.8 * u:g}"')
        s.path(M("M0 -1L0 4.5M0 -4.6L0 -4.4"), stroke=c, sw=2.4 * u)
    if k == "mic":
        s.rect(x - 3.6 * u, y - 9 * u, 7.2 * u, 12 * u, c, 3.6 * u)
        s.path(M("M-7 -1C-7 8 7 8 7 -1M0 6L0 9"), stroke=c, sw=2 * u)
    if k == "retry":
        s.path(M("M6.5 -3.5C3 -10 -8 -8 -7.6 0.6C-7 8.6 5 9.4 7.4 2M7.4 -8.4L7 -2.8L1.6 -3.6"), stroke=c, sw=2.4 * u)
    if k == "home":
        s.path(M("M-8 0L0 -8L8 0M-5.4 -2L-5.4 8L5.4 8L5.4 -2"), stroke=c, sw=2.4 * u)
    if k == "check":
        s.path(M("M-6 0L-1.6 4.6L7 -5"), stroke=c, sw=3 * u)


BTN = dict(
    primary=("#FF8CBF", PINK, "#E02C7D"), cyan=("#9BEBFF", CYAN, "#1590D8"), sec=("#403B7E", "#363170", "#2C2860")
)


def button(s, x, y, w, h, txt, kind="primary", ic=None, size=16, sub=None):
    """Bright buttons carry dark labels, quiet buttons light ones."""
    hi, m, lo = BTN[kind]
    on = kind != "sec"
    c = "#1C0B30" if on else TEXT
    s.rect(x + 6, y + 8, w - 12, h - 4, m if on else "#05030F", 12, 0.45, s.blur(8 if on else 4))
    s.rect(x, y, w, h, s.lin([(0, hi), (0.5, m), (1, lo)]), 12)
    if on:
        s.rect(x + 1, y + 1, w - 2, h / 2, s.lin([(0, "#fff", 0.5), (1, "#fff", 0)]), 11, 0.55)
    s.rect(
        x + 0.75,
        y + 0.75,
        w - 1.5,
        h - 1.5,
        "none",
        11,
        1,
        'stroke="%s" stroke-opacity="%g" stroke-width="1.4"' % (("#fff", 0.38) if on else ("#7A74C8", 0.8)),
    )
    cx = x + w / 2 + (size * 0.75 if ic else 0)
    s.t(cx, y + h / 2 + size * 0.36 - (8 if sub else 0), txt, size, c, "x" if on else "b", "middle")
    if ic:
        icon(s, ic, cx - len(txt) * size * 0.35 - size * 0.95, y + h / 2 - (8 if sub else 0), size * 0.56, c)
    if sub:
        s.t(x + w / 2, y + h / 2 + 18, sub, 12, c, "l", "middle", op=0.85)


def currency(s, k, x, y, r=15):
    """The four currencies in full colour."""
    s.g(f'transform="translate({x:g} {y:g}) scale({r / 16:g})"')
    if k == "gem":
        s.path(
            "M-7 -11.5L7 -11.5L14 -3L0 13L-14 -3Z",
            grad(s, "c1", [(0, "#D9FBFF"), (0.4, "#4FD6FF"), (1, "#1A6FE8")]),
            1,
            "#0E3F9E",
            1.2,
        )
        s.path("M-7 -11.5L-5 -3L0 -11.5L5 -3L7 -11.5Z", "#fff", 0.55)
        s.path("M-5 -3L5 -3L0 13Z", "#BFF6FF", 0.45)
    if k == "note":
        s.path(
            "M0 -14L12 -7L12 7L0 14L-12 7L-12 -7Z",
            grad(s, "c2", [(0, "#D9B8FF"), (0.45, "#9A63FF"), (1, "#5B2BD6")]),
            1,
            "#38128F",
            1.4,
        )
        s.a('<ellipse cx="-3" cy="5" rx="3.9" ry="3.1" transform="rotate(-18 -3 5)" fill="#fff"/>')
        s.path("M-.6 4.5L-.6 -7C1 -4 5.5 -4 4.8 1", stroke="#fff", sw=2.3)
    if k == "phones":
        for w, c in ((5.8, "#0A5C43"), (3.6, GREEN)):
            s.path("M-11 3L-11 0C-11 -15 11 -15 11 0L11 3", stroke=c, sw=w)
        for e in (-14, 5):
            s.rect(
                e,
                0.5,
                9,
                12.5,
                grad(s, "c3", [(0, "#C5FFDF"), (0.45, GREEN), (1, "#12976B")]),
                4,
                1,
                'stroke="#0A5C43" stroke-width="1.2"',
            )
    if k == "coin":
        s.circ(
            0,
            0,
            13.5,
            grad(s, "c4", [(0, "#FFF0B8"), (0.45, GOLD), (1, "#E57F1E")]),
            1,
            'stroke="#8A3E08" stroke-width="1.2"',
        )
        s.circ(0, 0, 10, "#F2A02E", 1, 'stroke="#FFE9A8" stroke-width="1.2"')
        for e in (-1, 1):
            s.path(
                "M%g -4.5L%g -2.5L%g 2L%g -.5ZM%g -2.7L%g -.7L%g 8L%g 4.5Z"
                % tuple(e * v for v in (6.5, 4, 4, 6.5, 3.1, 0.8, 0.8, 3.1)),
                "#FFF6D6",
            )
    s.e()


def square(s, x, y, w, ic, new=False):
    s.rect(x, y, w, w, s.lin([(0, "#403B7E"), (1, "#2C2860")]), 12, 1, 'stroke="#5A54A6"')
    icon(s, ic, x + w / 2, y + w / 2, 8.4)
    if new:
        s.circ(x + w - 3, y + 3, 8, NIGHT)
        s.circ(x + w - 3, y + 3, 6, PINK)


def topbar(s, back=None):
    s.rect(0, 0, 1136, 84, s.lin([(0, INK, 0.85), (1, INK, 0)]))
    if back:
        square(s, 24, 12, 40, "back")
        s.t(78, 39, back, 20, TEXT, "x")
    else:
        s.g(s.clip(rr(24, 10, 48, 48, 14)))
        s.atlas("ysenne", (80, 90, 292, 292), 24, 10, 48, 48)
        s.e()
        s.rect(25, 11, 46, 46, "none", 13, 1, f'stroke="{GOLD}" stroke-width="2.5"')
        s.t(84, 31, "Orrin_Vale", 15, TEXT, "b")
        s.rect(84, 38, 84, 18, INK, 9, 0.6)
        icon(s, "cup", 96, 47, 5.4, GOLD)
        s.t(107, 51, "Gold II", 12, "#FFE7A6", "b")
    for k, x, w, v in (
        ("gem", 461, 129, "12,480"),
        ("note", 598, 148, "3,204,118"),
        ("phones", 754, 146, "4"),
        ("coin", 908, 99, "86"),
    ):
        s.rect(x, 14, w, 36, INK, 18, 0.62, f'stroke="{LINE}"')
        currency(s, k, x + 19, 32)
        s.circ(x + w - 18, 32, 12, "#363170", 1, 'stroke="#5A54A6"')
        s.path(f"M{x + w - 22.5:g} 32h9m-4.5 -4.5v9", stroke=CYAN, sw=2)
        if k == "phones":
            s.t(x + 41, 37.3, v, 15, TEXT, "b")
            s.rect(x + 59, 22, 51, 20, LINE, 10)
            s.t(x + 84.5, 36.3, "04:05", 12, TEXT, "b", "middle")
        else:
            s.t(x + w - 38, 37.3, v, 15, TEXT, "b", "end")
    square(s, 1024, 12, 40, "mail", True)
    square(s, 1072, 12, 40, "menu")


def group_bg(s, g, sky=0, op=1):
    """Backdrop outside play: the group's ramp, its mark huge and quiet, two light fields."""
    G = GROUP[g]
    k = G["skies"][sky]
    s.rect(
        0,
        0,
        s.w,
        s.h,
        s.lin([(0, mix(k[0], NIGHT, 0.35)), (0.55, mix(k[1], NIGHT, 0.50)), (1, mix(k[0], INK, 0.45))], 0, 0, 0.5, 1),
    )
    s.a(f'<ellipse cx="900" cy="150" rx="620" ry="330" fill="{s.rad([(0, k[2], 0.55), (1, k[2], 0)])}"/>')
    s.a(f'<ellipse cx="160" cy="420" rx="520" ry="300" fill="{s.rad([(0, G["second"], 0.26), (1, G["second"], 0)])}"/>')
    s.g('opacity=".07"')
    s.mark(g, 860, 250, 250, "#fff")
    s.e()
    for i in range(9):
        s.path(f"M{i * 170 - 260:g} -20L{i * 170 + 60:g} 660", stroke="#fff", sw=26 if i % 3 else 60, op=0.016)


DIFF = dict(Easy=(4, GREEN), Normal=(7, CYAN), Hard=(13, PINK))


def dstars(s, x, y, n, c, r=7):
    for i in range(3):
        s.path(star_d(x + i * r * 2.3, y, r), c if i < n else "#fff", 1 if i < n else 0.18)


def song_cell(s, k, x, y, w, n, c=PINK, sel=False, look=None, fav=False, plays=0):
    t = next(q for q in SONGS if q[0] == k)
    G = GROUP[t[2]]
    sk = G["skies"][t[5]]
    h = w + (58 if sel else 52)
    pl = mix(sk[1], INK, 0.25)
    if sel:
        s.rect(x - 5, y - 5, w + 10, h + 10, PINK, 18, 0.75, s.blur(12))
    s.rect(x, y + 4, w, h, INK, 12, 0.5, s.blur(5))
    s.rect(
        x,
        y,
        w,
        h,
        s.lin([(0, pl), (1, mix(pl, INK, 0.45))]),
        12,
        1,
        'stroke="%s" stroke-width="%g"' % ((PINK, 3.5) if sel else ("#ffffff30", 1.2)),
    )
    s.jacket(k, x + 7, y + 7, w - 14, 8, 'opacity=".28"' if look == "lock" else "")
    f = 16 if sel else 13
    s.t(x + 12, y + w + f * 1.05, t[1], f, TEXT, "b")
    s.t(x + 12, y + w + f * 1.05 + (17 if sel else 15), G["name"], 11, mix(G["colour"], "#FFFFFF", 0.45), "l")
    if look == "lock":
        s.circ(x + w / 2, y + w / 2, 26, INK, 0.75)
        icon(s, "lock", x + w / 2, y + w / 2, 11)
        s.t(x + w / 2, y + w / 2 + 46, "Clear Bloom Circuit", 11, TEXT, "b", "middle")
    elif look == "challenge":
        s.g(s.clip(rr(x + 7, y + 7, w - 14, w - 14, 8)))
        s.rect(x + 7, y + w - 69, w - 14, 62, s.lin([(0, "#3A0A2E", 0.2), (0.35, "#5A0F40", 0.95), (1, "#7A1450")]))
        s.e()
        icon(s, "flag", x + 24, y + w - 38, 8, GOLD)
        s.t(x + 38, y + w - 42, "CHALLENGE", 9.5, GOLD, "b", ls=1.2)
        s.t(x + 38, y + w - 25, "1,650,000", 14.5, "#fff", "x")
        for i in range(3):
            s.circ(x + 20 + i * 13, y + w - 14, 3.6, PINK if i < 2 else "#ffffff44")
    else:
        s.rect(x + 11, y + w - 30, 62, 19, INK, 9.5, 0.72)
        dstars(s, x + 23, y + w - 20.5, n, c, 6.4)
    icon(
        s,
        "heart" if fav else "heart0",
        x + w - 20,
        y + w + (12 if sel else 9),
        7.5 if sel else 6.6,
        PINK if fav else MUTED,
    )
    if sel:
        s.rect(x + w - 62, y + w + 27, 52, 18, INK, 9, 0.5)
        icon(s, "play", x + w - 51, y + w + 36, 4, MUTED)
        s.t(x + w - 16, y + w + 40, plays, 11, MUTED, "b", "end")
        s.circ(x + w - 22, y + 22, 12, INK, 0.7)
        icon(s, "info", x + w - 22, y + 22, 8)


def folder(s, g, x, y, h, op, stars_, songs_, plays):
    G = GROUP[g]
    sk = G["skies"][0]
    w = 112
    s.rect(
        x,
        y,
        w,
        h,
        s.lin([(0, mix(sk[2], sk[1], 0.5)), (1, mix(sk[0], INK, 0.3))]),
        12,
        0.95,
        f'stroke="{G["colour"]}" stroke-width="{2 if op else 1.2:g}"',
    )
    s.circ(x + w / 2, y + 58, 35, INK, 0.75)
    s.circ(x + w / 2, y + 58, 35, ex=f'stroke="{G["colour"]}" stroke-width="2.4"')
    s.mark(g, x + w / 2, y + 58, 21)
    a, b = G["name"].split()
    s.t(x + w / 2, y + 118, a, 13.5, TEXT, "b", "middle")
    s.t(x + w / 2, y + 135, b, 13.5, TEXT, "b", "middle")
    s.path(star_d(x + 36, y + 157, 6.4), GOLD)
    s.t(x + 48, y + 161.5, stars_, 12, TEXT, "b")
    s.t(x + w / 2, y + 182, f"{int(songs_)} songs", 11, MUTED, "l", "middle")
    icon(s, "heart" if op else "heart0", x + w / 2, y + h - 20, 7, PINK if op else MUTED)
    if op:
        s.path(f"M{x + w + 3:g} {y + h / 2 - 7:g}l7 7l-7 7", stroke=G["colour"], sw=3.2)


def record(s, x, y, w, head, face, name, score, art, g, lv, c):
    s.t(x, y, head, 10, c, "b", ls=1.3)
    s.face(face, x + 19, y + 29, 17, c, 2)
    s.t(x + 46, y + 25, name, 13, TEXT, "b")
    s.t(x + 46, y + 44, score, 16.5, "#fff", "x")
    card_small(s, x + w - 37, y - 6, art, g, lv, k=0.42)


def songs():
    s = Doc(1136, 640, None)
    group_bg(s, "orchard", 0)
    topbar(s, "Songs")
    # filter row
    y = 68
    s.rect(24, y, 176, 34, INK, 17, 0.55)
    s.rect(26, y + 2, 86, 30, s.lin([(0, "#6BDFFF"), (1, "#1FA8E0")]), 15)
    s.t(69, y + 22, "Groups", 13, "#06223A", "b", "middle")
    s.t(156, y + 22, "Songs", 13, MUTED, "b", "middle")
    for x, w, ic, tx, c in (
        (210, 112, "sort", "Newest", TEXT),
        (332, 44, "heart", "", PINK),
        (386, 142, "menu", "Choose group", TEXT),
    ):
        s.rect(x, y, w, 34, INK, 17, 0.55, 'stroke="#5B56A8"')
        icon(s, ic, x + (22 if tx else w / 2), y + 17, 7, c, 2)
        s.t(x + 37, y + 22, tx, 12.5, TEXT, "b")
    for x, w, ic, a, b, c in (
        (744, 126, "cup", "League", "#128", GOLD),
        (880, 120, "flag", "Challenge", "2", PINK),
        (1010, 102, "gem", "Event", "×18", VIOLET),
    ):
        s.rect(x, y, w, 34, mix(c, INK, 0.78), 17, 0.9, f'stroke="{c}" stroke-opacity=".8"')
        icon(s, ic, x + 19, y + 17, 7, c, 2)
        s.t(x + 33, y + 21.5, a, 12, TEXT, "b")
        s.t(x + w - 11, y + 22, b, 12.5, c, "x", "end")
    # the list
    s.a(f'<ellipse cx="250" cy="392" rx="270" ry="22" fill="{s.rad([(0, INK, 0.7), (1, INK, 0)])}"/>')
    folder(s, "orchard", 24, 146, 222, True, "27 / 45", 5, 212)
    song_cell(s, "sugar", 156, 118, 220, 2, PINK, True, None, True, 38)
    song_cell(s, "citrus", 396, 146, 170, 3, PINK, fav=True)
    song_cell(s, "bloom", 578, 146, 170, 0, PINK, look="challenge")
    folder(s, "comet", 762, 146, 222, False, "9 / 30", 4, 61)
    song_cell(s, "fold", 886, 146, 170, 1, PINK)
    song_cell(s, "tailwind", 1068, 146, 170, 0, PINK, look="lock")
    s.rect(1062, 140, 74, 240, s.lin([(0, "#2A0F2E", 0), (1, "#2A0F2E", 0.75)], 0, 0, 1, 0))
    # records
    y = 414
    s.rect(24, y, 296, 206, INK, 12, 0.62, 'stroke="#ffffff1c"')
    record(s, 40, y + 24, 264, "WORLD RECORD", "saffira", "Ovelline", "2,418,930", "pomelline", "R", 31, GOLD)
    s.rect(40, y + 88, 264, 1, "#fff", 0, 0.12)
    record(s, 40, y + 110, 264, "MY RECORD", "ysenne", "Orrin_Vale", "1,907,415", "pomelline", "S", 4, CYAN)
    s.rect(34, y + 170, 276, 26, mix(GREEN, INK, 0.72), 8, 0.9)
    icon(s, "check", 50, y + 183, 6, GREEN)
    s.t(64, y + 187.5, "Qualifying score", 11.5, TEXT, "l")
    s.t(300, y + 188, "1,800,000", 13, GREEN, "x", "end")
    # team
    s.rect(332, y, 432, 206, INK, 12, 0.62, 'stroke="#ffffff1c"')
    s.mark("orchard", 354, y + 23, 9)
    s.t(372, y + 28, "Stage team", 14, TEXT, "b")
    icon(s, "info", 744, y + 23, 7.5, MUTED)
    for i, (a, g, lv) in enumerate(
        (("pomelline", "S", 4), ("quillon", "A", 3), ("marisol", "R", 9), ("dex", "B", 5), ("clemary", "A", 1))
    ):
        card_small(s, 350 + i * 81, y + 44, a, g, lv, k=0.78)
    for x, a, b, c in ((348, "Grade bonus", "+4,200", GOLD), (556, "Theme", "First Light ×3", CYAN)):
        s.rect(x, y + 158, 200, 36, "#2B2760", 10, 0.8)
        s.t(x + 12, y + 180.5, a, 11.5, MUTED, "l")
        s.t(x + 190, y + 181.5, b, 13.5, c, "x", "end")
    # difficulty and start
    s.rect(776, y, 336, 206, INK, 12, 0.62, 'stroke="#ffffff1c"')
    for i, (d, (n, c)) in enumerate(DIFF.items()):
        x = 790 + i * 104
        on = d == "Hard"
        s.rect(
            x,
            y + 14,
            100,
            62,
            s.lin([(0, mix(c, "#FFFFFF", 0.36)), (0.5, c), (1, mix(c, "#000000", 0.12))]) if on else "#2B2760",
            10,
            1 if on else 0.8,
            'stroke="%s" stroke-width="%g"' % (("#FFD0E4", 1.6) if on else ("#5B56A8", 1.2)),
        )
        s.t(x + 50, y + 37, d, 15, "#1C0B30" if on else MUTED, "x" if on else "b", "middle")
        L = 62
        q = L / n
        for j in range(n):
            s.rect(
                x + 50 - L / 2 + j * q + q * 0.14,
                y + 48,
                q * 0.72,
                14,
                "#1C0B30" if on else c,
                min(2, q * 0.3),
                1 if on else 0.75,
            )
    s.rect(790, y + 88, 308, 30, "#211E4C", 15, 0.9)
    s.rect(1054, y + 93, 36, 20, "#3F3A80", 10)
    s.circ(1064, y + 103, 7.5, MUTED)
    icon(s, "retry", 808, y + 103, 6.6, MUTED, 2)
    s.t(824, y + 107.5, "Rehearsal", 12.5, TEXT, "b")
    s.t(1044, y + 107, "no score", 11, MUTED, "l", "end")
    button(s, 790, y + 130, 308, 60, "START", "primary", "play", 23)
    s.rect(1016, y + 144, 70, 32, "#1C0B30", 16, 0.88)
    currency(s, "phones", 1035, y + 160, 11)
    s.t(1052, y + 165.5, "−1", 15, "#fff", "x")
    s.save("screen-play-songs")


MOCKUPS = {
    "notes": notes,
    "cards": cards,
    "reveal": reveal,
    "4lanes": lambda: play(4),
    "7lanes": lambda: play(7),
    "13lanes": lambda: play(13),
    "songs": songs,
    "loading": loading,
    "result": result,
    "result-notes": lambda: result("notes"),
}
if __name__ == "__main__":
    for k in sys.argv[1:] or MOCKUPS:
        MOCKUPS[k]()
