"""What the pictures of the guide are made of: no words, bars stand for them."""

import math

import kit
from kit import COLOURS, currency, icon, rectangle
from pages.pictures import large_photo, portrait, small_card
from pages.shapes import CYAN, GOLD, GREEN, INK, PINK, VIOLET, box, clip, ellipse, glow, linear, path, placed, polygon
from pen import mix, star
from play_screen import PlayScreen


def room(left=VIOLET, right=CYAN, width=640, height=360):
    """Quiet ground in two lights."""
    return (
        rectangle(0, 0, width, height, 0, linear((0, "#2A2463"), (0.55, "#1B1845"), (1, "#100E2A"), x2=0.4))
        + glow(width * 0.12, height * 0.1, width * 0.6, left, 0.42, height * 0.8)
        + glow(width * 0.95, height * 0.95, width * 0.6, right, 0.34, height * 0.85)
        + "".join(
            path(
                polygon(
                    (x, -4), (x + wide, -4), (x + wide - height * 0.25, height + 4), (x - height * 0.25, height + 4)
                ),
                "#fff",
                opacity=0.028,
            )
            for x, wide in ((width * 0.2, 26), (width * 0.3, 70), (width * 0.74, 40), (width * 0.98, 90))
        )
    )


def bar(x, y, width, height=8, colour="#CFCBF3", opacity=0.55):
    return rectangle(x, y, width, height, height / 2, colour, f'opacity="{opacity:g}"')


def glass(x, y, width, height, radius=16, opacity=0.86):
    return kit.glass(x, y, width, height, radius, opacity)


def number(x, y, words, size=18, fill="#F5F3FF", anchor="middle"):
    return kit.text(x, y, words, size, 800, fill, anchor)


def arrow(x, y, size=1, colour=CYAN, turn=0):
    return placed(
        x,
        y,
        size,
        path("M-26 -8H3V-22L30 0L3 22V8H-26Z", INK, INK, 7, 0.5)
        + path("M-26 -8H3V-22L30 0L3 22V8H-26Z", linear((0, mix(colour, "#FFFFFF", 0.5)), (1, colour)), "#fff", 2),
        turn,
    )


def plus_sign(x, y, size=1, colour="#fff"):
    return placed(
        x,
        y,
        size,
        path("M0 -14V14M-14 0H14", stroke=INK, width=13, opacity=0.5)
        + path("M0 -14V14M-14 0H14", stroke=colour, width=7.5),
    )


def gauge(x, y, width, share, fill="url(#g-neonp)", height=12):
    return kit.gauge(x, y, width, share, fill, height)


def toggle(x, y, is_on=True, size=1.3):
    return placed(x, y, size, kit.toggle(0, 0, is_on))


def tile(x, y, size, sign, colour=CYAN):
    return rectangle(x, y, size, size, size * 0.24, colour, 'opacity=".2"') + icon(
        sign, x + size * 0.2, y + size * 0.2, size * 0.6, colour
    )


def button(x, y, width, sign, kind="primary", height=48, more=""):
    return placed(x, y, height / 48, kit.button(0, 0, width * 48 / height, kind, sign)) + more


def price(kind, x, y, size, amount=None, letters=17, fill="#F5F3FF"):
    return currency(kind, x, y, size) + (
        number(x + size + 7, y + size * 0.5 + letters * 0.36, amount, letters, fill, "start") if amount else ""
    )


def gift(x, y, size=1, paper=PINK, ribbon=GOLD):
    return placed(
        x,
        y,
        size,
        glow(0, -20, 52, paper, 0.6)
        + rectangle(-26, -24, 52, 38, 6, linear((0, mix(paper, "#FFFFFF", 0.35)), (1, mix(paper, INK, 0.25))))
        + rectangle(-30, -36, 60, 15, 5, linear((0, mix(paper, "#FFFFFF", 0.55)), (1, paper)))
        + rectangle(-6, -36, 12, 50, 0, linear((0, mix(ribbon, "#FFFFFF", 0.5)), (1, ribbon)))
        + path(
            "M0 -36C-12 -58 -32 -54 -25 -42C-20 -36 -8 -36 0 -36C8 -36 20 -36 25 -42C32 -54 12 -58 0 -36",
            stroke=ribbon,
            width=6,
        ),
    )


def grade_shield(x, y, grade, size=1):
    return f'<g transform="translate({x - 20 * size:g} {y - 24 * size:g})">{kit.shield(0, 0, grade, size)}</g>'


def ring_gauge(x, y, radius, share, fill="url(#g-neonp)", width=12):
    length = 2 * math.pi * radius
    return ellipse(x, y, radius, fill="none", more=f'stroke="{INK}" stroke-width="{width + 4:g}"') + ellipse(
        x,
        y,
        radius,
        fill="none",
        more=f'stroke="{fill}" stroke-width="{width:g}" stroke-linecap="round" stroke-dasharray="{length * share:.1f} {length:.1f}" '
        f'transform="rotate(-90 {x:g} {y:g})"',
    )


def ticket(x, y, size, colour, sign, turn=-10):
    return placed(
        x,
        y,
        size,
        path(
            "M-78 -42H78V-14A14 14 0 0 0 78 14V42H-78V14A14 14 0 0 0 -78 -14Z",
            INK,
            INK,
            6,
            0.45,
            'transform="translate(3 8)"',
        )
        + path(
            "M-78 -42H78V-14A14 14 0 0 0 78 14V42H-78V14A14 14 0 0 0 -78 -14Z",
            linear((0, mix(colour, "#FFFFFF", 0.5)), (0.5, colour), (1, mix(colour, INK, 0.25))),
            "#fff",
            3,
        )
        + path("M38 -34V34", stroke="#fff", width=3, opacity=0.7, more='stroke-dasharray="1 8"')
        + icon(sign, -48, -30, 60, COLOURS["ink"])
        + path(star(58, 0, 11, 5), "#fff"),
        turn,
    )


GROUPS = dict(
    aurora=("ilsabet", "norrin", "vessaly", "toma", "ysenne"),
    orchard=("pomelline", "quillon", "marisol", "dex", "clemary"),
    velvet=("saffira", "rook", "oriah", "lucan"),
    comet=("wrenna", "kitsel", "emeric"),
    lantern=("hanae", "tamsa", "fenrisa", "jorund", "odalric"),
)


FACES = ("ysenne", "rook", "clemary", "odalric", "wrenna", "toma", "saffira", "emeric", "tamsa", "lucan")


NUMBERS = iter(range(10**6))


def played(draw, width=640, height=360, view="0 0 1136 640"):
    """What draw puts on a play screen, as a piece of this file."""
    screen = PlayScreen(f"s{next(NUMBERS)}n")
    draw(screen)
    return (
        f'<defs>{"".join(screen.definitions)}</defs>'
        f'<svg width="{int(width)}" height="{int(height)}" viewBox="{view}" preserveAspectRatio="xMidYMid slice">'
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

    return played(moment, view="68 40 1000 563")


LONG = dict(
    notes=[("tap", 3, 0.30), ("tap", 0, 0.40), ("end", 2, 0.36), ("tap", 1, 0.56), ("tap", 3, 0.76)],
    long=[(2, 0.36, 1.0)],
    hits=[(0, CYAN, 0.3), (2, GREEN, 0.12)],
    pressed=(0, 2),
)


def rank_row(x, y, width, place, who, score, is_own=False, height=50, right="", fill="#F5F3FF"):
    drawn = rectangle(x, y, width, height, 12, "#2F3A7A" if is_own else "url(#g-panel2)") + rectangle(
        x + 0.75,
        y + 0.75,
        width - 1.5,
        height - 1.5,
        11,
        "none",
        'stroke="%s" stroke-width="%g"' % ((CYAN, 2.4) if is_own else (COLOURS["line"], 1.4)),
    )
    return (
        drawn
        + number(x + 28, y + height / 2 + 7, place, 19, {1: GOLD, 2: "#D9DCF6", 3: "#F2A46A"}.get(place, fill))
        + portrait(x + 70, y + height / 2, height * 0.36, who, CYAN if is_own else "#6A63B8", width=2)
        + bar(x + 102, y + height / 2 - 4.5, 62 + (place * 23 % 40), 9, "#F5F3FF", 0.8 if is_own else 0.5)
        + (right or number(x + width - 16, y + height / 2 + 6.5, score, 17, "#FFE7A6" if is_own else "#F5F3FF", "end"))
    )


def deck(x, y, group, levels, size=1, gap=10, empty=()):
    drawn = ""
    for i, (who, (grade, level)) in enumerate(zip(GROUPS[group], levels)):
        left = x + i * (92 * size + gap)
        drawn += kit.empty_slot(left, y, size, group) if i in empty else small_card(left, y, who, grade, level, size)
    return drawn


def live_card(x, y, who, theme=1, size=1):
    """Live theme card: a picture between two film edges, 226 x 318."""
    film = linear((0, "#2A1A5E"), (1, "#0F0B26"))
    holes = "".join(
        rectangle(left, 12 + hole * 24.6, 11, 14, 3, "#F5F3FF", 'opacity=".85"')
        for left in (5, 210)
        for hole in range(12)
    )
    return placed(
        x,
        y,
        size,
        rectangle(-6, -2, 238, 328, 15, INK, 'opacity=".5"')
        + clip(
            box(0, 0, 226, 318, 12),
            f'<use href="#{large_photo(who, theme)}"/>'
            + rectangle(0, 0, 21, 318, 0, film)
            + rectangle(205, 0, 21, 318, 0, film)
            + holes
            + path("M120 0H160L50 318H10Z", "#fff", opacity=0.12),
        )
        + rectangle(0, 0, 226, 318, 12, "none", 'stroke="url(#g-prism)" stroke-width="5"'),
    )


def signature(x, y, size=1, colour="#fff"):
    return placed(
        x,
        y,
        size,
        path(
            "M0 20C14 -28 30 -30 22 4C16 30 2 26 12 8C24 -12 34 8 40 10C50 12 48 -8 58 -2C66 4 54 18 66 12"
            "C78 4 78 -34 92 -30C102 -24 74 14 90 12C104 10 112 -2 128 -6M10 34C50 22 96 22 136 26",
            stroke=colour,
            width=4.6,
        ),
    )


def waves(x, y, side, colour=CYAN, size=1):
    return "".join(
        path(
            f"M{x + side * (26 + i * 24) * size * 0.6:g} {y - (22 + i * 18) * size:g}"
            f"A{(34 + i * 24) * size:g} {(34 + i * 24) * size:g} 0 "
            f"0 {int(side > 0)} {x + side * (26 + i * 24) * size * 0.6:g} {y + (22 + i * 18) * size:g}",
            stroke=colour,
            width=6 * size,
            opacity=1 - i * 0.28,
        )
        for i in range(3)
    )


def device(x, y, width, height, radius, shown):
    return (
        rectangle(x, y, width, height, radius, "#0B0A1C")
        + rectangle(x, y, width, height, radius, "none", 'stroke="#CFCBF3" stroke-width="3.4"')
        + clip(
            box(x + 9, y + 9, width - 18, height - 18, max(2, radius - 7)),
            rectangle(x, y, width, height, 0, linear((0, "#4A2F9E"), (1, "#1B1440"))) + shown,
        )
    )


def goal_row(x, y, width, sign, colour, share, prize, right="", height=84):
    return (
        glass(x, y, width, height, 16)
        + tile(x + 14, y + 13, height - 26, sign, colour)
        + bar(x + height + 6, y + 20, width * 0.32, 12, "#F5F3FF", 0.85)
        + gauge(
            x + height + 6,
            y + height - 34,
            width - height - 118 if not right else width - height - 150,
            share,
            "url(#g-green)" if share == 1 else "url(#g-neonp)",
            13,
        )
        + (right or currency(prize, x + width - 76, y + height / 2 - 26, 52))
    )
