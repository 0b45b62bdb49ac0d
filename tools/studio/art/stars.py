"""The pictures of S and R cards: the same artist in the same clothes, at the great moment of the show.

One drawing holds both, side by side, and they share the figure. S comes close, in full light; R steps
back: the stage bursts open behind it, both hands are up, and things of the group's world fly past the lens.
"""

import math
import random

from artists.cast import CAST
from artists.wardrobe import THEMES, dressed
from compact import packed
from edge import outline
from figure.portrait import Portrait, silver
from pen import COLOUR, WHITE, darker, lighter, mix, star

# theme: the heart of the burst, its colour, the dark around it, the lights from the left and from the right
GLOW = {
    "first-light": ("#FFF1D6", "#FF9AA8", "#4A3AB0", "#FFE3B0", "#8FE3FF"),
    "midnight-parade": ("#F4F0FF", "#8C7AFF", "#161250", "#E8ECFF", "#35D0FF"),
    "snowfield-radio": ("#EFFFFB", "#4BE3C0", "#0B3A5C", "#BFFFF0", "#FF7AB0"),
    "street-bloom": ("#FFF6D0", "#FF4F9A", "#3A0E66", "#C6F24A", "#35D0FF"),
    "juice-bar": ("#FFFBD0", "#FF8A3A", "#8A1470", "#FFD84A", "#FF7AB0"),
    "greenhouse-disco": ("#FBFFD8", "#7ED957", "#0F4A5A", "#FFE34A", "#FF7AC8"),
    "static-hearts": ("#FFE9EC", "#FF3D5E", "#3A0620", "#FF8A9A", "#6FA8FF"),
    "stage-door": ("#FFF0D0", "#C24A8A", "#1A1040", "#FFD08A", "#6FA8FF"),
    "silver-matinee": ("#FFFFFF", "#A9A7B8", "#14131C", "#FFFFFF", "#C9C7D8"),
    "paper-wings": ("#FFFFFF", "#7AB8FF", "#2A3AB0", "#FFE9C4", "#FFB0A0"),
    "night-mail": ("#FFF0C8", "#5A6AE8", "#0C1244", "#FFD27A", "#8FB0FF"),
    "map-makers": ("#FFF6DC", "#FF9A5A", "#5A2A5A", "#FFE0A0", "#7AD8E0"),
    "lantern-road": ("#FFF3C4", "#FF7A2E", "#4A0E2E", "#FFC94A", "#FF5A6A"),
    "river-market": ("#FFFDE0", "#2FC0B0", "#14306A", "#FFE08A", "#FF7A5A"),
    "embers-and-silk": ("#FFE6B0", "#E8401E", "#1E0610", "#FFB04A", "#B06BFF"),
    "aurora": ("#F2FFFC", "#6AC8F0", "#3A3A9A", "#4BE3C0", "#B06BFF"),
    "orchard": ("#FDFFE0", "#FF8AC0", "#5A2A9A", "#C6F24A", "#FF4F9A"),
    "velvet": ("#FFF0F2", "#FF7A90", "#4A1A4A", "#FF5D7D", "#6FA8FF"),
    "comet": ("#FFFDF2", "#8FA8FF", "#2F3A9A", "#FFC08A", "#5C8BFF"),
    "lantern": ("#FFF8DC", "#FFA860", "#5A2050", "#FFC94A", "#3FD0C0"),
}
COOL = ("smirk", "smile", "smirk", "grin"), ("soft", "smile", "sing", "open")
GLAD = ("grin", "open", "smile", "grin"), ("open", "grin", "open", "smile")
MOOD = dict(
    norrin=COOL[0],
    saffira=COOL[0],
    rook=COOL[0],
    ismarelle=COOL[0],
    fenrisa=COOL[0],
    odalric=COOL[0],
    ilsabet=COOL[1],
    hanae=COOL[1],
    wilmarek=COOL[1],
    yulienka=COOL[1],
    emeric=COOL[1],
    mirovane=COOL[1],
)
HANDS = "open", "peace", "heart", "point"


def flying(group, glow):
    """Something of the group's world, about 100 wide."""
    heart, tone, light = glow[0], glow[1], glow[3]
    dark = darker(tone, 0.35)
    if group == "aurora":
        return (
            f'<path d="{star(0, 0, 50, 12, 4)}" fill="{light}"/>'
            '<path d="M0 -50L9 -9L0 0L-9 -9ZM0 50L-9 9L0 0L9 9Z" fill="#FFFFFF"/>'
        )
    if group == "orchard":
        return '<circle r="46" fill="%s"/><circle r="39" fill="#FFFBD6"/><path d="%s" fill="%s"/>' % (
            light,
            "".join(
                f"M{5 * math.cos(t + 0.52):.0f} {5 * math.sin(t + 0.52):.0f}"
                f"L{35 * math.cos(t + 0.1):.0f} {35 * math.sin(t + 0.1):.0f}"
                f"L{35 * math.cos(t + 0.95):.0f} {35 * math.sin(t + 0.95):.0f}Z"
                for t in [i * math.pi / 3 for i in range(6)]
            ),
            tone,
        )
    if group == "velvet":
        return (
            '<path d="M0 46C-62 4 -50 -42 -22 -40C-8 -39 0 -28 0 -18C0 -28 8 -39 22 -40C50 -42 62 4 0 46Z" '
            f'fill="{light}"/><path d="M-34 -14C-34 -24 -28 -29 -20 -29" stroke="#FFFFFF" stroke-width="6"/>'
        )
    if group == "comet":
        return (
            '<path d="M-56 6L54 -34L-6 40L-14 14Z" fill="#FFFFFF"/>'
            f'<path d="M54 -34L-14 14L-6 40Z" fill="{lighter(light, 0.3)}"/>'
            f'<path d="M54 -34L-14 14L-20 34L-24 10Z" fill="{lighter(tone, 0.35)}"/>'
        )
    return (
        f'<path d="M-18 -44H18C54 -26 54 26 18 44H-18C-54 26 -54 -26 -18 -44Z" fill="{tone}"/>'
        f'<path d="M-8 -44H8C24 -26 24 26 8 44H-8C-24 26 -24 -26 -8 -44Z" fill="{heart}"/>'
        f'<path d="M-20 -47H20M-20 47H20M0 -62V-48M0 50V66" stroke="{dark}" stroke-width="6"/>'
    )


class Moment:
    """An artist of a theme, turned the other way, with empty hands and another face; way = where they look."""

    def __init__(self, artist, theme, **over):
        look = dressed({**artist, **over}, theme) | over
        self.way = way = -1 if look.get("turn", 0) > 0 else 1
        self.group = artist["group"]
        number, day = [entry["id"] for entry in CAST].index(artist["id"]), THEMES[self.group].index(theme)
        self.random = random.Random(artist["id"] + theme)
        for word in ("pose", "prop", "closed", "wink", "hand_moved", "breath", "gaze"):
            look.pop(word, None)
        if look.get("glasses") == "dark":
            look.pop("glasses")
        look.update(
            id="x" + artist["id"][:5],
            mouth=MOOD.get(artist["id"], GLAD[number % 2])[day % 4],
            turn=way * 17,
            tilt=-way * 7,
            lean=-way * 2,
            body_turn=way * 0.6,
            shoulder_drop=way * 5,
        )
        self.art = art = Portrait(look).draw(False)
        figure = "".join(art.elements)
        edge = outline(
            '<svg xmlns="http://www.w3.org/2000/svg" stroke-linecap="round" stroke-linejoin="round" '
            f'width="452" height="636"><defs>{"".join(art.definitions)}</defs>{figure}</svg>',
            1,
            9000,
        )
        art.elements = []
        before = len(art.definitions)
        art.raised(HANDS[(number + day) % 4], 390, 300, 14, 1, -1, 1.2, 440)
        arm = "".join(art.elements)
        if look.get("film"):
            arm = COLOUR.sub(silver, arm)
            art.definitions[before:] = [COLOUR.sub(silver, t) for t in art.definitions[before:]]
        self.heart, self.tone, self.deep, self.left, self.right = glow = GLOW.get(theme) or GLOW[self.group]
        self.night = darker(self.deep, 0.5)
        self.definitions = (
            f'<g id="FIG">{figure}</g><g id="ARM">{arm}</g><path id="RIM" d="{edge}"/><clipPath id="EDGE">'
            f'<use href="#RIM"/></clipPath><g id="FLY">{flying(self.group, glow)}</g>'
        )

    def fill(self, paint, more=""):
        return f'<rect width="452" height="636" fill="{paint}"{more}/>'

    def foot(self):
        """Shade for the name on the card."""
        return self.fill(self.art.linear([(0, self.night, 0), (1, self.night, 0.75)], 0, 380, 0, 636, True))

    def rim_light(self, width):
        """Along the inside of the figure's edge."""
        left, right = self.left, self.right
        stops = (0, left), (0.3, left, 0.25), (0.5, left, 0), (0.5, right, 0), (0.7, right, 0.25), (1, right)
        paint = self.art.linear(stops, 70, 0, 382, 0, True)
        return f'<use href="#RIM" stroke="{paint}" stroke-width="{width}" clip-path="url(#EDGE)"/>'

    def glitter(self):
        """Dots left and right."""
        chance = self.random
        places = (
            (chance.choice((chance.uniform(8, 110), chance.uniform(342, 444))), chance.uniform(20, 560))
            for _ in range(26)
        )
        return "".join(f"M{int(x)} {int(y)}h0" for x, y in places)

    def close(self):
        """S: near, in full light; seven bright bars stand behind, and the air glitters."""
        linear, radial, way = self.art.linear, self.art.radial, self.way
        warm, cool = (self.left, self.right) if way > 0 else (self.right, self.left)
        tops = zip(range(-74, 440, 78), (-20, 60, 170, 300, 170, 60, -20))
        bars = "".join(f"M{x} 640L{int(x + (640 - y) * 0.25)} {y}" for x, y in tops)
        beam = linear([(0, WHITE), (0.4, lighter(warm, 0.45)), (1, self.tone)], 0, 20, 0, 600, True)
        dusk = lighter(mix(self.tone, cool, 0.5), 0.62 if self.art.dark_skin else 0.5)
        shade = linear([(0, WHITE), (0.55, WHITE), (1, dusk)], 226 - way * 120, 200, 226 + way * 190, 300, True)
        dust = self.glitter()
        glints = "".join(
            star(x if way > 0 else 452 - x, y, size, size * 0.16, 4)
            for x, y, size in ((52, 70, 34), (404, 130, 22), (28, 300, 18), (418, 330, 28), (376, 40, 13), (96, 24, 12))
        )
        sky = linear([(0, lighter(self.tone, 0.18)), (0.6, self.tone), (1, mix(self.deep, self.tone, 0.4))])
        stops = (0, self.heart), (0.4, self.heart, 0.7), (0.7, mix(warm, self.heart, 0.5), 0.25), (1, warm, 0)
        glow = radial(stops, 226, 236, 300, True)
        arm = "530 96) scale(-1 1)" if way > 0 else "-78 96)"
        parts = [
            self.fill(sky),
            f'<g style="stroke-linecap:butt"><path d="{bars}" stroke="{beam}" stroke-width="42" opacity=".85"/></g>',
            self.fill(glow),
            f'<path d="{dust}" stroke="{warm}" stroke-width="15" opacity=".3"/>',
            f'<path d="{dust}" stroke="#FFFFFF" stroke-width="5"/>',
            f'<g transform="translate({226 - way * 4} 264) rotate({way * 7}) scale(1.34) translate(-226 -242)">',
            f'<use href="#RIM" stroke="{warm}" stroke-width="44" opacity="0.16"/>',
            f'<use href="#RIM" stroke="{self.heart}" stroke-width="26" opacity="0.3"/>',
            '<use href="#RIM" stroke="#FFFFFF" stroke-width="9" opacity="0.95"/><use href="#FIG"/>',
            self.fill(shade, ' clip-path="url(#EDGE)" style="mix-blend-mode:multiply"'),
            self.rim_light(9),
            f'<use href="#ARM" transform="translate({arm}"/></g><path d="{glints}" fill="#FFFFFF"/>',
            self.foot(),
        ]
        return "".join(parts)

    def finale(self):
        """R: the stage bursts open, both hands are up."""
        chance, way, radial = self.random, self.way, self.art.radial

        def far(angle):
            return f"{226 + 620 * math.cos(angle):.0f} {236 + 620 * math.sin(angle):.0f}"

        def ray(i):
            angle, wide = i * math.pi / 9 + chance.uniform(-0.05, 0.05), chance.uniform(0.10, 0.22)
            return f"M226 236L{far(angle)}L{far(angle + wide)}Z"

        def scrap():
            x, y = int(chance.uniform(0, 452)), int(chance.uniform(0, 520))
            return f"M{x} {y}l{chance.choice((-6, 6))} {chance.choice((4, 8))}"

        def thrown(x, y, size, turn):
            """Something that flies past the lens."""
            turn = turn * way + chance.randrange(-12, 12)
            place = f"translate({x if way > 0 else 452 - x} {y}) rotate({turn}) scale({size:g})"
            return f'<use href="#FLY" transform="{place}"/>'

        rays = "".join(map(ray, range(18)))
        stops = (0, self.heart), (0.30, mix(self.heart, self.tone, 0.6)), (0.62, self.tone), (1, self.deep)
        burst = radial(stops, 226, 236, 430, True)
        shine = radial([(0, WHITE, 0.9), (0.5, self.heart, 0.5), (1, self.heart, 0.12)], 226, 236, 470, True)
        parts = [
            self.fill(burst),
            f'<path d="{rays}" fill="{shine}"/>',
            f'<circle cx="226" cy="236" r="206" stroke="{self.left}" stroke-width="16" opacity=".4"/>',
            '<circle cx="226" cy="236" r="206" stroke="#FFFFFF" stroke-width="4"/>',
        ]
        for colour in (self.left, WHITE, self.right):
            paper = "".join(scrap() for _ in range(11))
            parts.append(f'<path d="{paper}" stroke="{colour}" stroke-width="7"/>')
        parts += [
            f'<g transform="translate(226 318) rotate({-way * 3}) scale(.97) translate(-226 -300)">',
            '<use href="#RIM" stroke="#FFFFFF" stroke-width="26" opacity=".35"/>',
            '<use href="#RIM" stroke="#FFFFFF" stroke-width="9"/><use href="#FIG"/>',
            self.rim_light(12),
            '<use href="#ARM"/><use href="#ARM" transform="translate(452 0) scale(-1 1)"/></g>',
            self.foot(),
            thrown(30, 470, 1.5, -24),
            thrown(424, 92, 1.05, 20),
            thrown(420, 520, 0.9, 40),
            thrown(34, 60, 0.62, -10),
            thrown(330, 34, 0.42, 12),
        ]
        return "".join(parts)


def draw(artist, theme, **over):
    """904 x 636: S on the left, R on the right."""
    moment = Moment(artist, theme, **over)
    near, far = moment.close(), moment.finale()
    return packed(
        '<svg xmlns="http://www.w3.org/2000/svg" width="904" height="636" viewBox="0 0 904 636">'
        f'<defs>{"".join(moment.art.definitions) + moment.definitions}</defs>'
        f'<svg x="0" width="452" height="636" viewBox="0 0 452 636">{near}</svg>'
        f'<svg x="452" width="452" height="636" viewBox="0 0 452 636">{far}</svg></svg>'
    )
