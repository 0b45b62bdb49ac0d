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
from goods.outlines import MARK, SMALL_MARK, box, curves, enlarged, placed, polygon
from goods.tones import TONE, WHITE
from pen import Sheet, mix, moved, oval, star

WHO = {file_name(artist): artist for artist in CAST}
CONFETTI = "#FF8CBF", "#9BEBFF", "#FFE7A6", "#BFAEFF", "#A5F7CE"


class CardHolder(Portrait):
    """Shows a card instead of the thing in the fist."""

    card_turn = 0

    def thing(self, kind):
        group = GROUP[self.look.group]
        top, middle, bottom = group["skies"][0]
        ground = self.linear([(0, mix(bottom, WHITE, 0.25)), (0.5, middle), (1, top)])
        gold = self.linear([(0, "#FFF3C8"), (0.35, "#FFC94A"), (0.65, "#F1962B"), (1, "#FFF3C8")], 0, 0, 1, 1)
        mark = EMBLEM[self.look.group].replace("currentColor", mix(group["colour"], WHITE, 0.35))
        return (
            f'<g transform="translate(0 -80) rotate({self.card_turn}) scale(.86)">'
            f'<path d="{box(-57, -80, 114, 160, 10)}" fill="{ground}" stroke="{gold}" '
            'stroke-width="6"/><path d="M14 -80H42L-22 80H-50Z" fill="#fff" opacity=".2"/>'
            '<circle r="37" fill="#0B0A1C" opacity=".6"/>'
            f'<circle r="37" fill="none" stroke="{group["colour"]}" stroke-width="3"/>'
            f'<g transform="scale(1.35)">{mark}</g></g>'
        )


class GoodsSheet(Sheet):
    def __init__(self, name, width, height):
        super().__init__("q", ("#FF4F9A", "#35D0FF"), name)
        self.width, self.height = width, height
        self.people = 0
        self.cards = []  # drawings of other programs, put in last: they are packed already

    def svg(self):
        result = packed(
            f'<svg xmlns="http://www.w3.org/2000/svg" width="{self.width:g}" height="{self.height:g}" '
            f'viewBox="0 0 {self.width:g} {self.height:g}"><defs>{"".join(self.definitions)}</defs>'
            f'{"".join(self.elements)}</svg>'
        )
        for number, card in enumerate(self.cards):
            result = result.replace(f"<!--{number}-->", card)
        return result.replace("<defs></defs>", "")

    @contextmanager
    def at(self, x, y, size=1, turn=0, across=None):
        """Within the block, 0, 0 is here, and all is enlarged and turned; across = another size for the width."""
        turned = f" rotate({round(turn, 2):g})" if turn else ""
        scaled = ""
        if across:
            scaled = f" scale({across:g} {size:g})"
        elif size != 1:
            scaled = f" scale({round(size, 4):g})"
        self.begin(f'transform="translate({round(x, 1):g} {round(y, 1):g}){turned}{scaled}"')
        yield
        self.end()

    @contextmanager
    def cut(self, path):
        """Within the block, only what lies in the path is seen."""
        self.clip(path)
        yield
        self.end()

    def fill(self, paint):
        """Behind everything, over the whole picture."""
        self.path(box(0, 0, self.width, self.height), paint)

    # ---- paints
    def downwards(self, *colours):
        """From the first colour at the top to the last at the foot, in equal steps."""
        return self.linear([(i / (len(colours) - 1), colour) for i, colour in enumerate(colours)])

    def metal(self, tone):
        light, main, deep, _ = TONE[tone]
        return self.linear(
            [(0, light), (0.22, main), (0.45, light), (0.62, deep), (0.82, main), (1, light)], 0, 0, 1, 0.35
        )

    # ---- light and shadow
    def halo(self, x, y, rx, colour, opacity=0.7, ry=None, has_core=False):
        """A soft light; with a core, its middle is white."""
        if has_core:
            stops = [(0, WHITE, opacity), (0.25, colour, opacity * 0.8), (1, colour, 0)]
        else:
            stops = [(0, colour, opacity), (0.5, colour, opacity * 0.36), (1, colour, 0)]
        self.ellipse(x, y, rx, ry, fill=self.radial(stops))

    def shadow(self, path, down, reach, opacity):
        """What a thing of this outline throws on the wall behind it."""
        dark = "#05030F"
        with self.at(0, down):
            for share in (1, 0.8, 0.6, 0.4, 0.2):
                self.path(path, dark, round(opacity * 0.17, 3), dark, round(reach * 2 * share, 1))

    def shadow_below(self, x, y, rx, ry, opacity):
        """What a thing throws on the ground it stands on."""
        dark = "#05030F"
        self.ellipse(x, y, rx, ry, self.radial([(0, dark, opacity), (0.55, dark, opacity * 0.6), (1, dark, 0)]))

    def glints(self, places, colour=WHITE):
        """Sparks of light: x, y and size of each."""
        for x, y, size in places:
            self.path(star(x, y, size, size * 0.14, 4), colour)
            self.ellipse(x, y, size * 0.5, fill=self.radial([(0, colour, 0.7), (1, colour, 0)]))

    def anywhere(self, area):
        """A random point between the left upper and the right lower corner."""
        left, top, right, foot = area
        x = self.random.uniform(left, right)
        return x, self.random.uniform(top, foot)

    def dust(self, count, area, colours=(WHITE,), sizes=(1.5, 4), opacity=(0.4, 1), is_free=None):
        """Small lights in the air; is_free(x, y) tells where there are none."""
        for _ in range(count):
            x, y = self.anywhere(area)
            if is_free and is_free(x, y):
                continue
            size = self.random.uniform(*sizes)
            colour = self.random.choice(colours)
            self.ellipse(x, y, size, fill=colour, opacity=round(self.random.uniform(*opacity), 2))

    def confetti(self, count, area, size=1):
        for _ in range(count):
            length = self.random.uniform(4, 8) * size
            turn = self.random.uniform(0, 3.1)
            x, y = self.anywhere(area)
            along_x, along_y = math.cos(turn) * length, math.sin(turn) * length
            across_x, across_y = -math.sin(turn) * length * 0.5, math.cos(turn) * length * 0.5
            paper = polygon(
                (x - along_x - across_x, y - along_y - across_y),
                (x + along_x * 0.5 - across_x, y + along_y * 0.5 - across_y),
                (x + along_x + across_x, y + along_y + across_y),
                (x - along_x * 0.5 + across_x, y - along_y * 0.5 + across_y),
            )
            colour = self.random.choice(CONFETTI)
            self.path(paper, colour, round(self.random.uniform(0.5, 1), 1))

    # ---- signs of the kit
    def icon(self, name, x, y, size, colour=WHITE, turn=0):
        with self.at(x, y, 1, turn):
            self.begin(f'transform="translate({-size / 2:g} {-size / 2:g}) scale({round(size / 240, 4):g})"')
            self.add(enlarged(kit.ICONS[name].replace("@", colour)))
            self.end()

    def currency(self, name, x, y, size, turn=0, other_colours=()):
        """other_colours: pairs of a colour of the sign and what stands for it."""
        sign = recoloured(kit.CURRENCIES[name], other_colours)
        for paint in dict.fromkeys(re.findall(r"url\(#(c-\w+)\)", sign)):
            gradient = recoloured(re.sub(r' id="[^"]+"', ' id="%s"', kit.DEFINITIONS[paint], 1), other_colours)
            if gradient not in self.known:
                self.known[gradient] = self.new_id()
                self.definitions.append(gradient % self.known[gradient])
            sign = sign.replace(f"#{paint})", f"#{self.known[gradient]})")
        with self.at(x, y, 1, turn), self.at(-size / 2, -size / 2):
            self.add(f'<g transform="scale({size / 320:g})">{enlarged(sign)}</g>')

    def emblem(self, group, x, y, size, colour):
        self.begin(f'transform="translate({x:g} {y:g}) scale({round(size / 420, 4):g})"')
        self.add(enlarged(EMBLEM[group].replace("currentColor", colour)))
        self.end()

    def letter(self, letter, x, y, size, fill, slant=0, stroke=None, width=0):
        """A show letter around x, y; slant = how far it leans, as a share of its height."""
        path, wide = kit.outline(letter)
        scale = size / 730
        path = moved(
            curves(path),
            lambda across, down: (
                x + (across - wide / 2) * scale - down * scale * slant - size * slant / 2,
                y + down * scale + size / 2,
            ),
        )
        if stroke:
            self.path(path, stroke, stroke=stroke, width=width)
        self.path(path, fill)

    def kestrel(self, x, y, size, fill, is_small=False, opacity=1, line=None, width=2):
        """The game's mark; the small one has fewer bars."""
        path = placed(SMALL_MARK if is_small else MARK, x, y - 18 * size, size)
        self.path(path, fill, opacity, line or fill, width if line else 1.6 * size)

    # ---- people
    def person(self, who, theme=None, has_backdrop=False, x=0, y=0, size=1, card=None, **change):
        """The artist with the point between the eyes at x, y.

        card = how far a card in the hand is turned; change = other words of artists/look.py
        """
        self.people += 1
        words = dict(dressed(WHO[who]["id"], theme) if theme else WHO[who])
        words.update(id=f"p{self.people}z", who=WHO[who]["id"], **change)
        if card is None:
            portrait = Portrait(words)
        else:
            portrait = CardHolder(words)
            portrait.card_turn = card
        portrait.draw(has_backdrop)
        self.definitions += portrait.definitions
        self.begin(f'transform="translate({x - 226 * size:.1f} {y - 236 * size:.1f}) scale({size:g} {size:g})"')
        self.add("".join(portrait.elements))
        self.end()

    def face(self, who, x, y, radius, ring, width):
        """An artist in a round frame."""
        self.ellipse(x, y, radius + width * 0.5, fill=ring)
        inside = radius - width * 0.5
        with self.cut(oval(x, y, inside, inside)):
            self.person(who, None, True, x, y + radius * 0.04, radius / 146)

    def live_card(self, name):
        """A card of a live theme as make_cards.py has drawn it, with its middle at 0, 0."""
        with open(os.path.join(DRAWINGS, "live", name + ".svg"), encoding="utf-8") as file:
            attributes, drawn = re.search(r"(?s)<svg([^>]*)>(.*)</svg>", file.read()).groups()
        attributes = re.sub(r' (xmlns(:\w+)?|width|height|viewBox|version)="[^"]*"', "", attributes)
        number = len(self.cards)
        drawn = re.sub(r'\bid="', f'id="f{number}-', drawn)
        drawn = re.sub(r'(url\(|href=")#', rf"\1#f{number}-", drawn)
        self.cards.append(f"<g{attributes}>{drawn}</g>")
        self.add(f'<g transform="translate(-226 -318)"><!--{number}--></g>')


def recoloured(svg, pairs):
    for colour, other in pairs:
        svg = svg.replace(colour, other)
    return svg
