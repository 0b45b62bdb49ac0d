"""What the pictures of the guide are made of: no words, bars stand for them."""

import math
from itertools import count

import kit
from kit import COLOURS, currency, icon, rectangle
from pages.pictures import large_photo, portrait, small_card
from pages.shapes import CYAN, GOLD, GREEN, INK, PINK, VIOLET, box, clip, ellipse, glow, linear, path, placed, stripe
from pen import mix, star
from play_screen import PlayScreen

GROUPS = dict(
    aurora=("ilsabet", "norrin", "vessaly", "toma", "ysenne"),
    orchard=("pomelline", "quillon", "marisol", "dex", "clemary"),
    velvet=("saffira", "rook", "oriah", "lucan"),
    comet=("wrenna", "kitsel", "emeric"),
    lantern=("hanae", "tamsa", "fenrisa", "jorund", "odalric"),
)
FACES = "ysenne", "rook", "clemary", "odalric", "wrenna", "toma", "saffira", "emeric", "tamsa", "lucan"
WORDS = "#F5F3FF"


# ---------------------------------------------------------------- grounds
def room(left=VIOLET, right=CYAN, width=640, height=360):
    """Quiet ground in two lights."""
    drawn = rectangle(0, 0, width, height, 0, linear((0, "#2A2463"), (0.55, "#1B1845"), (1, "#100E2A"), x2=0.4))
    drawn += glow(width * 0.12, height * 0.1, width * 0.6, left, 0.42, height * 0.8)
    drawn += glow(width * 0.95, height * 0.95, width * 0.6, right, 0.34, height * 0.85)
    for share, wide in ((0.2, 26), (0.3, 70), (0.74, 40), (0.98, 90)):
        drawn += stripe(width * share, wide, -4, height + 4, height * 0.25, opacity=0.028)
    return drawn


def glass(x, y, width, height, radius=16, opacity=0.86):
    return kit.glass(x, y, width, height, radius, opacity)


def block(x, top, width, colour, darkness):
    """A step that stands on the picture's foot, with a bright edge."""
    front = linear((0, mix(colour, "#1E1A42", darkness)), (1, "#14112E"))
    return path(f"M{x} 360V{top}H{x + width}V360Z", front) + rectangle(x, top - 2, width, 6, 3, colour)


def device(x, y, width, height, radius, shown):
    """A telephone or a screen."""
    ground = rectangle(x, y, width, height, 0, linear((0, "#4A2F9E"), (1, "#1B1440")))
    return (
        rectangle(x, y, width, height, radius, INK)
        + rectangle(x, y, width, height, radius, "none", 'stroke="#CFCBF3" stroke-width="3.4"')
        + clip(box(x + 9, y + 9, width - 18, height - 18, max(2, radius - 7)), ground + shown)
    )


# ---------------------------------------------------------------- words, numbers and signs
def bar(x, y, width, height=8, colour="#CFCBF3", opacity=0.55):
    """It stands for words."""
    return rectangle(x, y, width, height, height / 2, colour, f'opacity="{opacity:g}"')


def number(x, y, words, size=18, fill=WORDS, anchor="middle"):
    return kit.text(x, y, words, size, 800, fill, anchor)


def price(kind, x, y, size, amount, letters=17, fill=WORDS):
    """A currency's sign and how much of it."""
    return currency(kind, x, y, size) + number(
        x + size + 7, y + size * 0.5 + letters * 0.36, amount, letters, fill, "start"
    )


def tile(x, y, size, sign, colour=CYAN):
    ground = rectangle(x, y, size, size, size * 0.24, colour, 'opacity=".2"')
    return ground + icon(sign, x + size * 0.2, y + size * 0.2, size * 0.6, colour)


def seal(x, y, radius, fill, sign, size, edge=4, lift=0, ink=COLOURS["ink"]):
    """A round badge with an icon; x, y = its middle; lift = how far the icon stands above it."""
    half = size // 2
    ground = ellipse(0, 0, radius + edge, fill=INK) + ellipse(0, 0, radius, fill=fill)
    return placed(x, y, 1, ground + icon(sign, -half, -half - lift, size, ink))


def grade_shield(x, y, grade, size=1):
    return f'<g transform="translate({x - 20 * size:g} {y - 24 * size:g})">{kit.shield(0, 0, grade, size)}</g>'


def arrow(x, y, size=1, colour=CYAN, turn=0):
    outline = "M-26 -8H3V-22L30 0L3 22V8H-26Z"
    fill = linear((0, mix(colour, "#FFFFFF", 0.5)), (1, colour))
    return placed(x, y, size, path(outline, INK, INK, 7, 0.5) + path(outline, fill, "#fff", 2), turn)


def plus_sign(x, y, size=1):
    cross = "M0 -14V14M-14 0H14"
    drawn = path(cross, stroke=INK, width=13, opacity=0.5) + path(cross, stroke="#fff", width=7.5)
    return placed(x, y, size, drawn)


def waves(x, y, side, colour=CYAN, size=1):
    """Sound that goes to one side."""
    drawn = ""
    for i in range(3):
        end, half, radius = x + side * (26 + i * 24) * size * 0.6, (22 + i * 18) * size, (34 + i * 24) * size
        arc = f"M{end:g} {y - half:g}A{radius:g} {radius:g} 0 0 {int(side > 0)} {end:g} {y + half:g}"
        drawn += path(arc, stroke=colour, width=6 * size, opacity=1 - i * 0.28)
    return drawn


def signature(x, y, size=1, colour="#fff"):
    line = (
        "M0 20C14 -28 30 -30 22 4C16 30 2 26 12 8C24 -12 34 8 40 10C50 12 48 -8 58 -2C66 4 54 18 66 12"
        "C78 4 78 -34 92 -30C102 -24 74 14 90 12C104 10 112 -2 128 -6M10 34C50 22 96 22 136 26"
    )
    return placed(x, y, size, path(line, stroke=colour, width=4.6))


# ---------------------------------------------------------------- controls
def gauge(x, y, width, share, fill="url(#g-neonp)", height=12):
    return kit.gauge(x, y, width, share, fill, height)


def ring_gauge(x, y, radius, share, fill, width):
    """The same round something."""
    length = 2 * math.pi * radius
    filled = (
        f'stroke="{fill}" stroke-width="{width:g}" stroke-linecap="round" '
        f'stroke-dasharray="{length * share:.1f} {length:.1f}" transform="rotate(-90 {x:g} {y:g})"'
    )
    groove = ellipse(x, y, radius, fill="none", more=f'stroke="{INK}" stroke-width="{width + 4:g}"')
    return groove + ellipse(x, y, radius, fill="none", more=filled)


def toggle(x, y, is_on=True):
    return placed(x, y, 1.3, kit.toggle(0, 0, is_on))


def button(x, y, width, sign, kind="primary", height=48):
    return placed(x, y, height / 48, kit.button(0, 0, width * 48 / height, kind, sign))


# ---------------------------------------------------------------- things
def gift(x, y, size=1, paper=PINK):
    bow = "M0 -36C-12 -58 -32 -54 -25 -42C-20 -36 -8 -36 0 -36C8 -36 20 -36 25 -42C32 -54 12 -58 0 -36"
    drawn = (
        glow(0, -20, 52, paper, 0.6)
        + rectangle(-26, -24, 52, 38, 6, linear((0, mix(paper, "#FFFFFF", 0.35)), (1, mix(paper, INK, 0.25))))
        + rectangle(-30, -36, 60, 15, 5, linear((0, mix(paper, "#FFFFFF", 0.55)), (1, paper)))
        + rectangle(-6, -36, 12, 50, 0, linear((0, mix(GOLD, "#FFFFFF", 0.5)), (1, GOLD)))
        + path(bow, stroke=GOLD, width=6)
    )
    return placed(x, y, size, drawn)


def ticket(x, y, size, colour, sign):
    outline = "M-78 -42H78V-14A14 14 0 0 0 78 14V42H-78V14A14 14 0 0 0 -78 -14Z"
    paper = linear((0, mix(colour, "#FFFFFF", 0.5)), (0.5, colour), (1, mix(colour, INK, 0.25)))
    drawn = (
        path(outline, INK, INK, 6, 0.45, 'transform="translate(3 8)"')
        + path(outline, paper, "#fff", 3)
        + path("M38 -34V34", stroke="#fff", width=3, opacity=0.7, more='stroke-dasharray="1 8"')
        + icon(sign, -48, -30, 60, COLOURS["ink"])
        + path(star(58, 0, 11, 5), "#fff")
    )
    return placed(x, y, size, drawn, -10)


# ---------------------------------------------------------------- cards
def deck(x, y, group, cards, size, gap, empty=()):
    """cards = grade and level of each; empty = the places without one."""
    drawn = ""
    for i, (who, card) in enumerate(zip(GROUPS[group], cards)):
        left = x + i * (92 * size + gap)
        drawn += kit.empty_slot(left, y, size, group) if i in empty else small_card(left, y, who, *card, size)
    return drawn


def live_card(x, y, who, theme, size):
    """Live theme card: a picture between two film edges, 226 x 318."""
    photo = large_photo(who, theme)
    film = linear((0, "#2A1A5E"), (1, "#0F0B26"))
    shown = f'<use href="#{photo}"/>' + rectangle(0, 0, 21, 318, 0, film) + rectangle(205, 0, 21, 318, 0, film)
    for left in (5, 210):
        for i in range(12):
            shown += rectangle(left, 12 + i * 24.6, 11, 14, 3, WORDS, 'opacity=".85"')
    shown += path("M120 0H160L50 318H10Z", "#fff", opacity=0.12)
    drawn = rectangle(-6, -2, 238, 328, 15, INK, 'opacity=".5"') + clip(box(0, 0, 226, 318, 12), shown)
    drawn += rectangle(0, 0, 226, 318, 12, "none", 'stroke="url(#g-prism)" stroke-width="5"')
    return placed(x, y, size, drawn)


# ---------------------------------------------------------------- rows
MEDALS = {1: GOLD, 2: "#D9DCF6", 3: "#F2A46A"}


def rank_row(x, y, width, height, place, who, result, is_own=False):
    """Somebody's place in a list; result = what stands at the right, drawn already."""
    edge = f'stroke="{CYAN}" stroke-width="2.4"' if is_own else f'stroke="{COLOURS["line"]}" stroke-width="1.4"'
    return (
        rectangle(x, y, width, height, 12, "#2F3A7A" if is_own else "url(#g-panel2)")
        + rectangle(x + 0.75, y + 0.75, width - 1.5, height - 1.5, 11, "none", edge)
        + number(x + 28, y + height / 2 + 7, place, 19, MEDALS.get(place, WORDS))
        + portrait(x + 70, y + height / 2, height * 0.36, who, CYAN if is_own else "#6A63B8", width=2)
        + bar(x + 102, y + height / 2 - 4.5, 62 + place * 23 % 40, 9, WORDS, 0.8 if is_own else 0.5)
        + result
    )


def goal_row(x, y, width, height, sign, colour, share, right, room_right):
    """A mission: how far it is, and what stands at the right; room_right = how much that needs."""
    fill = "url(#g-green)" if share == 1 else "url(#g-neonp)"
    left = x + height + 6
    return (
        glass(x, y, width, height)
        + tile(x + 14, y + 13, height - 26, sign, colour)
        + bar(left, y + 20, width * 0.32, 12, WORDS, 0.85)
        + gauge(left, y + height - 34, width - height - room_right, share, fill, 13)
        + right
    )


# ---------------------------------------------------------------- the play screen
SCREENS = count()  # several may stand in one picture, each with a name of its own


def played(draw, view="0 0 1136 640"):
    """What draw puts on a play screen."""
    screen = PlayScreen(f"s{next(SCREENS)}n")
    draw(screen)
    return (
        f'<defs>{"".join(screen.definitions)}</defs>'
        f'<svg width="640" height="360" viewBox="{view}" preserveAspectRatio="xMidYMid slice">'
        f'{"".join(screen.elements)}</svg>'
    )


def lanes(dark=0, more=None, **play):
    """A moment of play (see PlayScreen.draw_play); dark = how dark it lies behind something else."""

    def moment(screen):
        screen.draw_play(**play)
        if dark:
            screen.box(0, 0, 1136, 640, INK, 0, dark)
        if more:
            more(screen)

    return played(moment, "68 40 1000 563")


HOLDING = dict(  # a moment with a long note
    notes=[("tap", 3, 0.30), ("tap", 0, 0.40), ("end", 2, 0.36), ("tap", 1, 0.56), ("tap", 3, 0.76)],
    long=[(2, 0.36, 1.0)],
    hits=[(0, CYAN, 0.3), (2, GREEN, 0.12)],
    pressed=(0, 2),
)
