"""Tour Week: the artists' bus, its way through the cities, and the road at night."""

import math
import random

from artists.groups import EMBLEM, GROUP
from kit import rectangle
from pages.files import svg
from pages.pictures import image, person
from pages.shapes import (
    CYAN,
    GOLD,
    INK,
    PINK,
    RED,
    VIOLET,
    blurred_light,
    box,
    clip,
    confetti,
    dust,
    ellipse,
    glow,
    kestrel,
    linear,
    path,
    placed,
    polygon,
)
from pages.stages import show_lights
from pen import exact, mix, smooth


TOUR = (
    ("toma", "first-light", dict(hand=1)),
    ("pomelline", "street-bloom", dict(hand=-1, wink=0, mouth="grin")),
    ("oriah", "stage-door", dict(hand=1, glasses="")),
    ("kitsel", "paper-wings", dict(hand=-1)),
    ("tamsa", "lantern-road", dict(hand=1, mouth="open")),
)


def seat(x, y, width, height, guest, size=None):
    """A bus window with an artist who waves."""
    who, theme, look = guest
    radius = height * 0.14
    size = size or height / 372
    side = look.get("hand", 1)
    view = (
        rectangle(x, y, width, height, 0, linear((0, "#FFE9B8"), (0.45, "#FFB86A"), (1, "#C8567A")))
        + path(f"M{x:g} {y:g}h{width:g}v{height * 0.13:g}h{-width:g}Z", "#7A2A6A", opacity=0.55)
        + glow(x + width * 0.5, y + height * 0.3, width * 0.7, "#FFF6D8", 0.8)
    )
    view += person(
        who,
        theme,
        x + width * 0.5 - side * size * 42,
        y + height * 0.42,
        size,
        **dict(dict(pose="wave", prop="", closed=0, mouth="grin", wink=0, hand_moved=(-16, -18)), **look),
    )
    view += path(
        polygon(
            (x + width * 0.62, y), (x + width * 0.84, y), (x + width * 0.5, y + height), (x + width * 0.28, y + height)
        ),
        "#fff",
        opacity=0.13,
    ) + path(
        polygon(
            (x + width * 0.92, y), (x + width * 0.97, y), (x + width * 0.63, y + height), (x + width * 0.58, y + height)
        ),
        "#fff",
        opacity=0.16,
    )
    return (
        rectangle(x - 5, y - 5, width + 10, height + 10, radius + 5, "#2A0F4A")
        + clip(box(x, y, width, height, radius), view)
        + rectangle(x, y, width, height, radius, "none", f'stroke="#FFF3F8" stroke-width="{max(2, height * 0.02):.1f}"')
    )


def wheel(x, y, radius):
    return (
        ellipse(x, y, radius * 1.28, radius * 1.22, "#1A0A34")
        + ellipse(x, y, radius, fill="#14102A")
        + ellipse(x, y, radius * 0.66, fill=linear((0, "#F5F3FF"), (1, "#7A74B8")))
        + ellipse(x, y, radius * 0.5, fill="#2A2350")
        + "".join(
            ellipse(
                x + radius * 0.36 * math.cos(i * 1.2566),
                y + radius * 0.36 * math.sin(i * 1.2566),
                radius * 0.09,
                fill="#CFCBF3",
            )
            for i in range(5)
        )
        + ellipse(x, y, radius * 0.16, fill=GOLD)
    )


COACH = (0, "#FF8CBF"), (0.3, "#F0468F"), (0.62, "#A02C96"), (1, "#4A1F7E")


def bus(x, y, length, height, has_nose=True):
    """Body of the coach, nose to the left; the right end runs out of the picture."""
    slope = height * 0.16 if has_nose else 0
    outline = (
        f"M{x + slope:g} {y + height * 0.16:g}"
        f"C{x + slope + height * 0.03:g} {y + height * 0.03:g} {x + slope + height * 0.1:g} {y:g} {x + slope + height * 0.22:g} {y:g}"
        f"H{x + length:g}V{y + height:g}H{x + height * 0.08:g}"
        f"C{x:g} {y + height:g} {x - height * 0.02:g} {y + height * 0.94:g} {x:g} {y + height * 0.78:g}Z"
        if has_nose
        else f"M{x:g} {y:g}H{x + length:g}V{y + height:g}H{x:g}Z"
    )
    body = rectangle(x - 20, y, length + 40, height, 0, linear(*COACH)) + rectangle(
        x - 20, y, length + 40, height * 0.07, 0, "#fff", 'opacity=".55"'
    )
    for i, (share, wide, colour) in enumerate(
        ((0.30, 34, CYAN), (0.37, 12, "#fff"), (0.70, 60, "#FFC94A"), (0.79, 14, "#fff"), (1.02, 40, CYAN))
    ):
        left = x + length * share
        body += path(
            polygon(
                (left, y),
                (left + wide * height / 300, y),
                (left + wide * height / 300 - height * 0.25, y + height),
                (left - height * 0.25, y + height),
            ),
            colour,
            opacity=0.5 if colour != "#fff" else 0.6,
        )
    body += rectangle(x - 20, y + height * 0.9, length + 40, height * 0.1, 0, "#2A0F4A") + rectangle(
        x - 20, y + height * 0.885, length + 40, height * 0.02, 0, CYAN
    )
    drawn = ellipse(x + length * 0.5, y + height * 1.06, length * 0.56, height * 0.10, "#05030F", 0.6) + clip(
        f'<path d="{outline}"/>', body
    )
    if has_nose:
        drawn += path(
            f"M{x + height * 0.035:g} {y + height * 0.60:g}L{x + slope + height * 0.02:g} {y + height * 0.2:g}"
            f"C{x + slope + height * 0.04:g} {y + height * 0.12:g} {x + slope + height * 0.08:g} {y + height * 0.1:g} {x + slope + height * 0.16:g} {y + height * 0.1:g}"
            f"H{x + height * 0.42:g}V{y + height * 0.60:g}H{x + height * 0.035:g}Z",
            linear((0, "#D8F4FF"), (0.5, "#5FA8E8"), (1, "#2A3A9A"), x2=1),
            "#FFF3F8",
            max(2, height * 0.012),
        ) + path(
            polygon(
                (x + height * 0.30, y + height * 0.12),
                (x + height * 0.36, y + height * 0.12),
                (x + height * 0.2, y + height * 0.58),
                (x + height * 0.14, y + height * 0.58),
            ),
            "#fff",
            opacity=0.4,
        )
        drawn += (
            glow(x + height * 0.07, y + height * 0.8, height * 0.2, "#FFF3C4", 0.95)
            + rectangle(x + height * 0.015, y + height * 0.755, height * 0.1, height * 0.075, height * 0.03, "#FFFBE6")
            + rectangle(x + height * 0.02, y + height * 0.9, height * 0.3, height * 0.035, height * 0.015, "#CFCBF3")
        )
    return drawn


def tour_wide(width, height, nose, top, high, window, gap, pad=0):
    """The whole row of windows; the nose of the bus lights up the place of the words."""
    floor = top + high * 1.06
    drawn = show_lights(width, height, floor - high * 0.1, seed=4, count=9) + confetti(
        int(width / 14), width, height * 0.5, 5, height / 400
    )
    first = nose + high * 0.47
    y = top + high * 0.13
    window_height = high * 0.50
    drawn += path(
        polygon(
            (nose + 8, top + high * 0.76),
            (nose + 8, top + high * 0.83),
            (-20, top + high * 1.12),
            (-20, top + high * 0.30),
        ),
        linear((0, "#FFF3C4", 0.55), (1, "#FFE9A0", 0), x1=1, x2=0, y2=0),
    )
    drawn += bus(nose, top, width - nose + 40, high)
    for i, guest in enumerate(TOUR):
        drawn += seat(first + i * (window + gap), y, window, window_height, guest)
    drawn += kestrel(first + 2.5 * (window + gap) - gap / 2, top + high * 0.725, high / 520, "#fff")
    for x in (nose + high * 0.92, first + 4.55 * (window + gap)):
        drawn += wheel(x, top + high * 0.98, high * 0.15)
    return drawn


def tour_tall(width=560, height=780):
    drawn = (
        show_lights(width, height, 700, seed=7, count=5)
        + confetti(26, width, 130, 3)
        + bus(-30, 118, width + 60, 560, False)
    )
    wide, high = 168, 186
    for i, guest in enumerate(TOUR[:3]):
        drawn += seat(15 + i * 181, 146, wide, high, guest, 0.44)
    for i, guest in enumerate(TOUR[3:]):
        drawn += seat(15 + i * 181, 452, wide, high, guest, 0.44)
    drawn += (
        rectangle(377, 452, 168, 226, 22, "#2A0F4A")
        + rectangle(384, 459, 73, 213, 14, linear((0, "#D8F4FF"), (0.6, "#6FA0E8"), (1, "#3A3A9A")))
        + rectangle(465, 459, 73, 213, 14, linear((0, "#D8F4FF"), (0.6, "#6FA0E8"), (1, "#3A3A9A")))
        + kestrel(461, 548, 1.1, "#fff")
    )
    for x in (104, 318):
        drawn += wheel(x, 690, 46)
    drawn += (
        rectangle(-30, 346, width + 60, 92, 0, linear((0, "#2A0F4A"), (1, "#1A0A34")))
        + rectangle(-30, 346, width + 60, 3, 0, CYAN)
        + rectangle(-30, 435, width + 60, 3, 0, GOLD)
    )
    for i in range(18):
        drawn += (
            ellipse(16 + i * 31, 356, 3.4, fill="#FFF3C4")
            + ellipse(16 + i * 31, 428, 3.4, fill="#FFF3C4")
            + glow(16 + i * 31, 356, 10, GOLD, 0.7)
            + glow(16 + i * 31, 428, 10, GOLD, 0.7)
        )
    return drawn


def tour_news(width=560, height=304):
    drawn = (
        show_lights(width, height, 262, seed=9, count=6)
        + confetti(16, width, 40, 3, 0.7)
        + bus(-40, 44, width + 80, 226, False)
    )
    for i, guest in enumerate(TOUR):
        drawn += seat(10 + i * 109, 58, 102, 118, guest)
    for x in (64, 500):
        drawn += wheel(x, 270, 28)
    return drawn


def tour_map(width=1672, height=420):
    """Night map with the route through five lit cities, one in the colours of each group."""
    chance = random.Random(12)
    drawn = rectangle(0, 0, width, height, 0, linear((0, "#0B0A26"), (1, "#1A1244"), x2=1, y2=0.4))
    cities = [(150, 318), (480, 206), (836, 312), (1180, 192), (1520, 300)]
    for row_of_hills in range(9):
        line = [
            (
                x,
                40
                + row_of_hills * 46
                + 26 * math.sin(x / 150 + row_of_hills * 0.8)
                + 14 * math.sin(x / 61 + row_of_hills * 1.7),
            )
            for x in range(-40, width + 80, 56)
        ]
        drawn += path(
            "M%g %.1f" % line[0] + smooth(line), stroke=(CYAN, VIOLET)[row_of_hills % 2], width=1.4, opacity=0.17
        )
    for x in range(-60, width, 96):
        drawn += path(f"M{int(x + 100)} 0L{int(x)} {int(height)}", stroke="#fff", width=1, opacity=0.045)
    line = [(-60, 330)] + cities + [(width + 60, 180)]
    route = f"M{exact(line[0])}" + smooth(line)
    drawn += (
        path(route, stroke=PINK, width=22, opacity=0.12)
        + path(route, stroke=PINK, width=11, opacity=0.25)
        + path(route, stroke="#FFE3F0", width=4, more='stroke-dasharray="2 13"')
    )
    for (x, y), group in zip(cities, GROUP):
        main, second = GROUP[group]["colour"], GROUP[group]["second"]
        second = second if group != "velvet" else "#FF8CA0"
        drawn += (
            glow(x, y, 210, main, 0.5, 130)
            + ellipse(x, y + 14, 104, 24, "#0A0820", 0.75)
            + ellipse(x, y + 14, 104, 24, "none", more=f'stroke="{main}" stroke-width="2.5"')
        )
        houses = ""
        for i in range(9):
            wide = 17
            high = (22, 40, 30, 58, 80, 50, 66, 34, 20)[i] * chance.uniform(0.85, 1.1)
            left = x - 78 + i * wide
            houses += path(
                f"M{left:.0f} {y + 18 - abs(i - 4) * 0.8:g}V{y - high + 12:.0f}L{left + wide - 2:.0f} {y - high + 9:.0f}"
                f"V{y + 18 - abs(i - 4) * 0.8:g}Z",
                mix("#1A1244", main, 0.16 + 0.1 * (i % 3)),
            )
            for row in range(int(y - high + 20), int(y + 8), 10):
                houses += "".join(
                    f'<rect x="{left + 3 + column * 6:.0f}" y="{int(row)}" width="3.6" height="4.6" '
                    f'fill="{chance.choice((main, "#FFF3C4", second))}"/>'
                    for column in (0, 1)
                    if chance.random() < 0.7
                )
        drawn += (
            houses
            + path(
                f"M{x:g} {y - 66:g}C{x - 34:g} {y - 96:g} {x - 34:g} {y - 150:g} {x:g} {y - 150:g}"
                f"C{x + 34:g} {y - 150:g} {x + 34:g} {y - 96:g} {x:g} {y - 66:g}Z",
                INK,
                main,
                3.5,
            )
            + placed(x, y - 116, 0.92, EMBLEM[group].replace("currentColor", main))
        )
    return drawn + dust(50, width, height, 4, ("#fff", "#CFC4FF"), largest=3.4)


def road(width=1824, height=1152):
    """Dark road at night, seen without glasses: only discs of light."""
    chance = random.Random(8)
    horizon = height * 0.46
    ground = rectangle(
        0,
        0,
        width,
        height,
        0,
        linear((0, "#080720"), (0.40, "#1B1244"), (0.47, "#3A1F5E"), (0.5, "#17102E"), (1, "#07061A")),
    ) + glow(width / 2, horizon, width * 0.34, "#B0508A", 0.5, height * 0.2)
    ground += path(
        polygon((width / 2 - 14, horizon), (width / 2 + 14, horizon), (width * 1.02, height), (-width * 0.02, height)),
        "#120D2A",
    ) + "".join(
        path(
            polygon(
                (width / 2 - 3 * way, horizon + (height - horizon) * way * way),
                (width / 2 + 3 * way, horizon + (height - horizon) * way * way),
                (width / 2 + 15 * way, horizon + (height - horizon) * (way + 0.09) ** 2),
                (width / 2 - 15 * way, horizon + (height - horizon) * (way + 0.09) ** 2),
            ),
            "#FFE0A0",
            opacity=0.5,
        )
        for way in (0.1, 0.25, 0.42, 0.6, 0.8)
    )
    for side in (-1, 1):
        ground += path(
            f"M{width / 2 + side * 14:g} {horizon:g}L{width / 2 + side * width * 0.5:g} {height:g}",
            stroke=(CYAN, PINK)[side > 0],
            width=9,
            opacity=0.5,
        )
    drawn = image(svg(width, height, ground), 0, 0, width, height, 608, 7, 82)
    for i in range(64):
        way = chance.random() ** 1.4
        side = chance.choice((-1, 1))
        x = width / 2 + side * (30 + width * 0.62 * way) * chance.uniform(0.75, 1.1)
        y = horizon - height * 0.40 * way * chance.uniform(0.1, 1.1) - 4
        drawn += blurred_light(
            x,
            y,
            12 + 62 * way * chance.uniform(0.5, 1.1),
            chance.choice((GOLD, "#FF8A5A", PINK, VIOLET, CYAN)),
            chance.uniform(0.18, 0.5),
        )
    for i in range(7):
        way = 0.12 + 0.13 * i
        drawn += (
            blurred_light(
                width / 2 - 60 * way - width * 0.15 * way, horizon + height * 0.17 * way, 9 + 32 * way, "#FFF3D0", 0.62
            )
            + blurred_light(
                width / 2 - 150 * way - width * 0.15 * way, horizon + height * 0.17 * way, 9 + 32 * way, "#FFF3D0", 0.62
            )
            if i % 2
            else blurred_light(
                width / 2 + 70 * way + width * 0.12 * way, horizon + height * 0.15 * way, 8 + 27 * way, RED, 0.6
            )
            + blurred_light(
                width / 2 + 150 * way + width * 0.12 * way, horizon + height * 0.15 * way, 8 + 27 * way, RED, 0.6
            )
        )
    return drawn
