"""The sheet that the goods are drawn on: soft light without filters, signs as paths, and artists."""
import math
import os
import re
from contextlib import contextmanager

import kit
from artists.cast import CAST, file_name
from artists.groups import EMBLEM, GROUP
from artists.wardrobe import dressed
from compact import packed
from figure.portrait import Portrait
from folders import DRAWINGS
from goods.outlines import MARK, SMALL_MARK, box, curves, grown, placed, poly
from goods.tones import TONE, WHITE
from pen import Sheet, mix, moved, oval, star

WHO = {file_name(artist): artist for artist in CAST}


class Holder(Portrait):
    """Shows a card instead of the thing in the fist; `card` = how it is turned."""

    card = 0

    def thing(self, kind):
        group = GROUP[self.look.group]
        top, middle, bottom = group["skies"][0]
        ground = self.linear([(0, mix(bottom, WHITE, 0.25)), (0.5, middle), (1, top)])
        gold = self.linear([(0, "#FFF3C8"), (0.35, "#FFC94A"), (0.65, "#F1962B"), (1, "#FFF3C8")], 0, 0, 1, 1)
        mark = EMBLEM[self.look.group].replace("currentColor", mix(group["colour"], WHITE, 0.35))
        return (
            f'<g transform="translate(0 -80) rotate({self.card}) scale(.86)">'
            f'<path d="{box(-57, -80, 114, 160, 10)}" fill="{ground}" stroke="{gold}" '
            'stroke-width="6"/><path d="M14 -80H42L-22 80H-50Z" fill="#fff" opacity=".2"/>'
            '<circle r="37" fill="#0B0A1C" opacity=".6"/>'
            f'<circle r="37" fill="none" stroke="{group["colour"]}" stroke-width="3"/>'
            f'<g transform="scale(1.35)">{mark}</g></g>'
        )


class Pic(Sheet):
    def __init__(self, name, w, h):
        super().__init__("q", ("#FF4F9A", "#35D0FF"), name)
        self.w, self.h = w, h
        self.people = 0
        self.foreign = []

    @contextmanager
    def at(self, x=0, y=0, k=1, rot=0, opacity=1, kx=None):
        self.add(
            '<g transform="translate(%g %g)%s%s"%s>'
            % (
                round(x, 1),
                round(y, 1),
                f" rotate({round(rot, 2):g})" if rot else "",
                "" if k == 1 and not kx else f" scale({kx or k:g} {k:g})" if kx else f" scale({round(k, 4):g})",
                f' opacity="{opacity:g}"' if opacity != 1 else "",
            )
        )
        yield
        self.end()

    @contextmanager
    def cut(self, d):
        self.clip(d)
        yield
        self.end()

    def svg(self, w=None, h=None):
        t = packed(
            f'<svg xmlns="http://www.w3.org/2000/svg" width="{self.w:g}" height="{self.h:g}" viewBox="0 '
            f'0 {self.w:g} {self.h:g}"><defs>{"".join(self.definitions)}</defs>{"".join(self.elements)}</svg>'
        )
        for i, f in enumerate(self.foreign):
            t = t.replace(f"<!--{int(i)}-->", f)
        return t.replace("<defs></defs>", "")

    # light and shade without filters
    def hand_shade(self, x, y, rx, c, a=0.7, ry=None, core=0):
        self.ellipse(
            x,
            y,
            rx,
            ry or rx,
            fill=self.radial(
                ([(0, WHITE, a)] if core else [(0, c, a)])
                + [(0.25 if core else 0.5, c, a * (0.8 if core else 0.36)), (1, c, 0)]
            ),
        )

    def spot(self, d, dy=8, r=12, a=0.42, c="#05030F"):
        """A soft shadow of the outline d."""
        with self.at(0, dy):
            for i in (1, 0.8, 0.6, 0.4, 0.2):
                self.path(d, c, round(a * 0.17, 3), c, round(r * 2 * i, 1))

    def ground(self, x, y, rx, ry=None, a=0.6):
        self.ellipse(
            x,
            y,
            rx,
            ry or rx * 0.16,
            fill=self.radial([(0, "#05030F", a), (0.55, "#05030F", a * 0.6), (1, "#05030F", 0)]),
        )

    def v(self, *c, x1=0, y1=0, x2=0, y2=1):
        return self.linear([(i / (len(c) - 1), q) for i, q in enumerate(c)], x1, y1, x2, y2)

    def dia(self, *c):
        return self.v(*c, x2=1)

    def metal(self, t):
        l, m, d, k = TONE[t]
        return self.linear([(0, l), (0.22, m), (0.45, l), (0.62, d), (0.82, m), (1, l)], 0, 0, 1, 0.35)

    def glint(self, x, y, r, opacity=1, c=WHITE):
        self.path(star(x, y, r, r * 0.14, 4), c, opacity)
        self.ellipse(x, y, r * 0.5, fill=self.radial([(0, c, 0.7 * opacity), (1, c, 0)]))

    def glints(self, pts, c=WHITE):
        for x, y, r in pts:
            self.glint(x, y, r, 1, c)

    def dust(self, n, box_, c=(WHITE,), r=(1.5, 4), opacity=(0.4, 1), free=None):
        for _ in range(n):
            x, y = self.random.uniform(box_[0], box_[2]), self.random.uniform(box_[1], box_[3])
            if free and free(x, y):
                continue
            self.ellipse(
                x,
                y,
                self.random.uniform(*r),
                fill=self.random.choice(c),
                opacity=round(self.random.uniform(*opacity), 2),
            )

    def confetti(self, n, box_, k=1):
        for _ in range(n):
            q = self.random.uniform(4, 8) * k
            a = self.random.uniform(0, 3.1)
            x, y = self.random.uniform(box_[0], box_[2]), self.random.uniform(box_[1], box_[3])
            u, v = (math.cos(a) * q, math.sin(a) * q), (-math.sin(a) * q * 0.5, math.cos(a) * q * 0.5)
            self.path(
                poly(
                    (x - u[0] - v[0], y - u[1] - v[1]),
                    (x + u[0] * 0.5 - v[0], y + u[1] * 0.5 - v[1]),
                    (x + u[0] + v[0], y + u[1] + v[1]),
                    (x - u[0] * 0.5 + v[0], y - u[1] * 0.5 + v[1]),
                ),
                self.random.choice(("#FF8CBF", "#9BEBFF", "#FFE7A6", "#BFAEFF", "#A5F7CE")),
                round(self.random.uniform(0.5, 1), 1),
            )

    # signs of the kit
    def kit(self, t, k, new=()):
        for a, b in new:
            t = t.replace(a, b)
        for i in dict.fromkeys(re.findall(r"url\(#(c-\w+)\)", t)):
            g = re.sub(r' id="[^"]+"', ' id="%s"', kit.DEFINITIONS[i], 1)
            for a, b in new:
                g = g.replace(a, b)
            if g not in self.known:
                self.known[g] = self.new_id()
                self.definitions.append(g % self.known[g])
            t = t.replace(f"#{i})", f"#{self.known[g]})")
        self.add(f'<g transform="scale({k / 10:g})">{grown(t)}</g>')

    def icon(self, n, x, y, size, c=WHITE, rot=0):
        with self.at(x, y, 1, rot):
            self.add(
                f'<g transform="translate({-size / 2:g} {-size / 2:g}) '
                f'scale({round(size / 240, 4):g})">{grown(kit.ICONS[n].replace("@", c))}</g>'
            )

    def cur(self, n, x, y, size, rot=0, new=()):
        with self.at(x, y, 1, rot), self.at(-size / 2, -size / 2):
            self.kit(kit.CURRENCIES[n], size / 32, new)

    def emblem(self, g, x, y, size, c):
        self.add(
            f'<g transform="translate({x:g} {y:g}) '
            f'scale({round(size / 420, 4):g})">{grown(EMBLEM[g].replace("currentColor", c))}</g>'
        )

    def letter(self, ch, x, y, size, fill, slant=0, stroke=None, width=0):
        d, w = kit.outline(ch)
        k = size / 730
        d = moved(
            curves(d), lambda u, v: (x + (u - w / 2) * k - v * k * slant - size * slant / 2, y + v * k + size / 2)
        )
        if stroke:
            self.path(d, stroke, stroke=stroke, width=width)
        self.path(d, fill)

    def bird(self, x, y, k, fill, small=False, opacity=1, line=None, width=2):
        self.path(
            placed(SMALL_MARK if small else MARK, x, y - 18 * k, k),
            fill,
            opacity,
            line or fill,
            (width if line else 1.6 * k),
        )

    # people: portraits, 452 x 636, eyes at y 240
    def person(self, who, theme=None, ground=False, x=0, y=0, k=1, flip=False, **change):
        """The artist, cut out (or with the backdrop of the theme); x, y = the point between the eyes."""
        self.people += 1
        q = dict(dressed(WHO[who]["id"], theme) if theme else WHO[who])
        q.update(id=f"p{int(self.people)}z", who=WHO[who]["id"])
        q.update(change)
        holder = Holder if "card" in q else Portrait
        Holder.card = q.pop("card", 0)
        a = holder(q).draw(ground)
        self.definitions += a.definitions
        self.add(
            f'<g transform="translate({x - 226 * k * (-1 if flip else 1):.1f} {y - 236 * k:.1f}) '
            f'scale({-k if flip else k:g} {k:g})">{"".join(a.elements)}</g>'
        )

    def live_card(self, name):
        """A card of a live theme as make_cards.py has drawn it, with its middle at 0, 0."""
        with open(os.path.join(DRAWINGS, "live", name + ".svg"), encoding="utf-8") as file:
            attributes, drawn = re.search(r"(?s)<svg([^>]*)>(.*)</svg>", file.read()).groups()
        attributes = re.sub(r' (xmlns(:\w+)?|width|height|viewBox|version)="[^"]*"', "", attributes)
        number = len(self.foreign)
        drawn = re.sub(r'\bid="', f'id="f{number}-', drawn)
        drawn = re.sub(r'(url\(|href=")#', rf"\1#f{number}-", drawn)
        self.foreign.append(f"<g{attributes}>{drawn}</g>")
        self.add(f'<g transform="translate(-226 -318)"><!--{number}--></g>')

    def draw_face(self, who, x, y, r, ring, theme=None, w=5, **change):
        self.ellipse(x, y, r + w * 0.5, fill=ring)
        with self.cut(oval(x, y, r - w * 0.5, r - w * 0.5)):
            self.person(who, theme, True, x, y + r * 0.04, r / 146, **change)
