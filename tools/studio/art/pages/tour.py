"""Tour Week: the artists' bus, its way through the cities, and the road at night."""

import math
import random

from artists.groups import EMBLEM, GROUP
from kit import rectangle, text
from pages.files import svg
from pages.pictures import image, person
from pages.shapes import (
    CYAN,
    GOLD,
    INK,
    PINK,
    VIOLET,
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
    stripe,
)
from pages.stages import show_lights
from pen import BOTH, exact, mix, smooth

GUESTS = (  # one of each group, in the clothes of a theme, and what differs when they wave
    ("toma", "first-light", dict(hand=1)),
    ("pomelline", "street-bloom", dict(hand=-1, wink=0, mouth="grin")),
    ("oriah", "stage-door", dict(hand=1, glasses="")),
    ("kitsel", "paper-wings", dict(hand=-1)),
    ("tamsa", "lantern-road", dict(hand=1, mouth="open")),
)
WAVING = dict(pose="wave", prop="", closed=0, mouth="grin", wink=0, hand_moved=(-16, -18))
GLASS = (0, "#D8F4FF"), (0.6, "#6FA0E8"), (1, "#3A3A9A")


# ---------------------------------------------------------------- the bus
def seat(x, y, width, height, guest, size=None):
    """A bus window with an artist who waves."""
    who, theme, look = guest
    size = size or height / 372
    radius = height * 0.14
    view = rectangle(x, y, width, height, 0, linear((0, "#FFE9B8"), (0.45, "#FFB86A"), (1, "#C8567A")))
    view += path(f"M{x:g} {y:g}h{width:g}v{height * 0.13:g}h{-width:g}Z", "#7A2A6A", opacity=0.55)
    view += glow(x + width * 0.5, y + height * 0.3, width * 0.7, "#FFF6D8", 0.8)
    left = x + width * 0.5 - look["hand"] * size * 42
    view += person(who, theme, left, y + height * 0.42, size, **{**WAVING, **look})
    view += stripe(x + width * 0.62, width * 0.22, y, y + height, width * 0.34, opacity=0.13)
    view += stripe(x + width * 0.92, width * 0.05, y, y + height, width * 0.34, opacity=0.16)
    frame = f'stroke="#FFF3F8" stroke-width="{max(2, height * 0.02):.1f}"'
    return (
        rectangle(x - 5, y - 5, width + 10, height + 10, radius + 5, "#2A0F4A")
        + clip(box(x, y, width, height, radius), view)
        + rectangle(x, y, width, height, radius, "none", frame)
    )


def wheel(x, y, radius):
    drawn = (
        ellipse(x, y, radius * 1.28, radius * 1.22, "#1A0A34")
        + ellipse(x, y, radius, fill="#14102A")
        + ellipse(x, y, radius * 0.66, fill=linear((0, "#F5F3FF"), (1, "#7A74B8")))
        + ellipse(x, y, radius * 0.5, fill="#2A2350")
    )
    for i in range(5):
        angle = i * 1.2566
        right, down = radius * 0.36 * math.cos(angle), radius * 0.36 * math.sin(angle)
        drawn += ellipse(x + right, y + down, radius * 0.09, fill="#CFCBF3")
    return drawn + ellipse(x, y, radius * 0.16, fill=GOLD)


def bus(x, y, length, height, has_nose=True):
    """Body of the coach, nose to the left; the right end runs out of the picture."""
    if has_nose:
        roof = x + height * 0.16
        outline = (
            f"M{roof:g} {y + height * 0.16:g}"
            f"C{roof + height * 0.03:g} {y + height * 0.03:g} {roof + height * 0.1:g} {y:g} "
            f"{roof + height * 0.22:g} {y:g}"
            f"H{x + length:g}V{y + height:g}H{x + height * 0.08:g}"
            f"C{x:g} {y + height:g} {x - height * 0.02:g} {y + height * 0.94:g} {x:g} {y + height * 0.78:g}Z"
        )
    else:
        outline = f"M{x:g} {y:g}H{x + length:g}V{y + height:g}H{x:g}Z"
    paint = linear((0, "#FF8CBF"), (0.3, "#F0468F"), (0.62, "#A02C96"), (1, "#4A1F7E"))
    body = rectangle(x - 20, y, length + 40, height, 0, paint)
    body += rectangle(x - 20, y, length + 40, height * 0.07, 0, "#fff", 'opacity=".55"')
    for share, wide, colour, opacity in (
        (0.30, 34, CYAN, 0.5),
        (0.37, 12, "#fff", 0.6),
        (0.70, 60, GOLD, 0.5),
        (0.79, 14, "#fff", 0.6),
        (1.02, 40, CYAN, 0.5),
    ):
        body += stripe(x + length * share, wide * height / 300, y, y + height, height * 0.25, colour, opacity)
    body += rectangle(x - 20, y + height * 0.9, length + 40, height * 0.1, 0, "#2A0F4A")
    body += rectangle(x - 20, y + height * 0.885, length + 40, height * 0.02, 0, CYAN)
    shadow = ellipse(x + length * 0.5, y + height * 1.06, length * 0.56, height * 0.10, "#05030F", 0.6)
    return shadow + clip(f'<path d="{outline}"/>', body) + (nose(x, y, height) if has_nose else "")


def nose(x, y, height):
    """Windscreen, headlight and bumper."""
    roof = x + height * 0.16
    screen = (
        f"M{x + height * 0.035:g} {y + height * 0.60:g}L{roof + height * 0.02:g} {y + height * 0.2:g}"
        f"C{roof + height * 0.04:g} {y + height * 0.12:g} {roof + height * 0.08:g} {y + height * 0.1:g} "
        f"{roof + height * 0.16:g} {y + height * 0.1:g}"
        f"H{x + height * 0.42:g}V{y + height * 0.60:g}H{x + height * 0.035:g}Z"
    )
    sky = linear((0, "#D8F4FF"), (0.5, "#5FA8E8"), (1, "#2A3A9A"), x2=1)
    return (
        path(screen, sky, "#FFF3F8", max(2, height * 0.012))
        + stripe(x + height * 0.30, height * 0.06, y + height * 0.12, y + height * 0.58, height * 0.16, opacity=0.4)
        + glow(x + height * 0.07, y + height * 0.8, height * 0.2, "#FFF3C4", 0.95)
        + rectangle(x + height * 0.015, y + height * 0.755, height * 0.1, height * 0.075, height * 0.03, "#FFFBE6")
        + rectangle(x + height * 0.02, y + height * 0.9, height * 0.3, height * 0.035, height * 0.015, "#CFCBF3")
    )


def tour_wide(width, height, left, top, high, window, gap):
    """The whole row of windows; the headlight of the bus, which begins at `left`, lights up the place of the words."""
    drawn = show_lights(width, height, top + high * 1.06 - high * 0.1, seed=4, count=9)
    drawn += confetti(int(width / 14), width, height * 0.5, 5, height / 400)
    cone = (
        (left + 8, top + high * 0.76),
        (left + 8, top + high * 0.83),
        (-20, top + high * 1.12),
        (-20, top + high * 0.30),
    )
    drawn += path(polygon(*cone), linear((0, "#FFF3C4", 0.55), (1, "#FFE9A0", 0), x1=1, x2=0, y2=0))
    drawn += bus(left, top, width - left + 40, high)
    first, step = left + high * 0.47, window + gap
    for i, guest in enumerate(GUESTS):
        drawn += seat(first + i * step, top + high * 0.13, window, high * 0.50, guest)
    drawn += kestrel(first + 2.5 * step - gap / 2, top + high * 0.725, high / 520, "#fff")
    for x in (left + high * 0.92, first + 4.55 * step):
        drawn += wheel(x, top + high * 0.98, high * 0.15)
    return drawn


def tour_tall(width=560, height=780):
    """The bus from the side, in two rows of seats with a door."""
    drawn = show_lights(width, height, 700, seed=7, count=5)
    drawn += confetti(26, width, 130, 3)
    drawn += bus(-30, 118, width + 60, 560, False)
    for i, guest in enumerate(GUESTS):
        drawn += seat(15 + i % 3 * 181, 146 if i < 3 else 452, 168, 186, guest, 0.44)
    drawn += rectangle(377, 452, 168, 226, 22, "#2A0F4A")
    drawn += rectangle(384, 459, 73, 213, 14, linear(*GLASS))
    drawn += rectangle(465, 459, 73, 213, 14, linear(*GLASS))
    drawn += kestrel(461, 548, 1.1, "#fff")
    for x in (104, 318):
        drawn += wheel(x, 690, 46)
    drawn += rectangle(-30, 346, width + 60, 92, 0, linear((0, "#2A0F4A"), (1, "#1A0A34")))  # where the name stands
    drawn += rectangle(-30, 346, width + 60, 3, 0, CYAN)
    drawn += rectangle(-30, 435, width + 60, 3, 0, GOLD)
    for i in range(18):
        x = 16 + i * 31
        drawn += ellipse(x, 356, 3.4, fill="#FFF3C4") + ellipse(x, 428, 3.4, fill="#FFF3C4")
        drawn += glow(x, 356, 10, GOLD, 0.7) + glow(x, 428, 10, GOLD, 0.7)
    return drawn


def tour_news(width=560, height=304):
    drawn = show_lights(width, height, 262, seed=9, count=6)
    drawn += confetti(16, width, 40, 3, 0.7)
    drawn += bus(-40, 44, width + 80, 226, False)
    for i, guest in enumerate(GUESTS):
        drawn += seat(10 + i * 109, 58, 102, 118, guest)
    for x in (64, 500):
        drawn += wheel(x, 270, 28)
    return drawn


# ---------------------------------------------------------------- the map
CITIES = [(230, 619), (520, 339), (850, 589), (1170, 319), (1450, 609)]
SKYLINE = 22, 40, 30, 58, 80, 50, 66, 34, 20


def tour_map(width=1672, height=800):
    """Night map with the route through five lit cities, one in the colours of each group."""
    chance = random.Random(12)
    drawn = rectangle(0, 0, width, height, 0, linear((0, "#0B0A26"), (1, "#1A1244"), x2=1, y2=0.4))
    for i in range(height // 46):  # lines of height
        line = [
            (x, 40 + i * 46 + 26 * math.sin(x / 150 + i * 0.8) + 14 * math.sin(x / 61 + i * 1.7))
            for x in range(-40, width + 80, 56)
        ]
        x, y = line[0]
        drawn += path(f"M{x} {y:.1f}{smooth(line)}", stroke=(CYAN, VIOLET)[i % 2], width=1.4, opacity=0.17)
    for x in range(-60, width, 96):
        drawn += path(f"M{x + 100} 0L{x} {height}", stroke="#fff", width=1, opacity=0.045)
    stops = [(-60, 690), *CITIES, (width + 60, 480)]
    route = f"M{exact(stops[0])}{smooth(stops)}"
    drawn += path(route, stroke=PINK, width=22, opacity=0.12)
    drawn += path(route, stroke=PINK, width=11, opacity=0.25)
    drawn += path(route, stroke="#FFE3F0", width=4, more='stroke-dasharray="2 13"')
    for (x, y), group in zip(CITIES, GROUP):
        drawn += placed(x, y, 1.5, city(group, chance) + name_of_city(group, -164 if y < height / 2 else 66))
    return drawn + dust(50, width, height, 4, ("#fff", "#CFC4FF"), largest=3.4)


def city(group, chance):
    """Houses on a disc, and above them a pin with the group's emblem."""
    main = GROUP[group]["colour"]
    return (
        glow(0, 0, 210, main, 0.5, 130)
        + ellipse(0, 14, 104, 24, "#0A0820", 0.75)
        + ellipse(0, 14, 104, 24, "none", more=f'stroke="{main}" stroke-width="2.5"')
        + houses(group, chance)
        + path("M0 -66C-34 -96 -34 -150 0 -150C34 -150 34 -96 0 -66Z", INK, main, 3.5)
        + placed(0, -116, 0.92, EMBLEM[group].replace("currentColor", main))
    )


def name_of_city(group, y):
    """On the side that the route leaves free."""
    return glow(0, y - 8, 130, INK, 0.9, 26) + text(0, y, GROUP[group]["name"], 22, 800, "text", "middle")


def houses(group, chance):
    main = GROUP[group]["colour"]
    second = "#FF8CA0" if group == "velvet" else GROUP[group]["second"]  # velvet's own is too dark for a window
    drawn = ""
    for i, high in enumerate(SKYLINE):
        high *= chance.uniform(0.85, 1.1)
        left, foot = i * 17 - 78, 18 - abs(i - 4) * 0.8
        wall = f"M{left} {foot:g}V{12 - high:.0f}L{left + 15} {9 - high:.0f}V{foot:g}Z"
        drawn += path(wall, mix("#1A1244", main, 0.16 + 0.1 * (i % 3)))
        for top in range(int(20 - high), 8, 10):
            for right in (3, 9):
                if chance.random() < 0.7:
                    drawn += (
                        f'<rect x="{left + right}" y="{top}" width="3.6" height="4.6" '
                        f'fill="{chance.choice((main, "#FFF3C4", second))}"/>'
                    )
    return drawn


# ---------------------------------------------------------------- the road
def road(width=1824, height=1152):
    """Dark road at night, seen without glasses."""
    return image(svg(width, height, sharp_road(width, height, height * 0.46)), 0, 0, width, height, 608, 7, 82)


def sharp_road(width, height, horizon):
    middle, depth = width / 2, height - horizon
    night = (0, "#080720"), (0.40, "#1B1244"), (0.47, "#3A1F5E"), (0.5, "#17102E"), (1, "#07061A")
    drawn = rectangle(0, 0, width, height, 0, linear(*night))
    drawn += glow(middle, horizon, width * 0.34, "#B0508A", 0.5, height * 0.2)
    tar = (middle - 14, horizon), (middle + 14, horizon), (width * 1.02, height), (-width * 0.02, height)
    drawn += path(polygon(*tar), "#120D2A")
    for way in (0.1, 0.25, 0.42, 0.6, 0.8):  # the broken line in its middle
        far, near = horizon + depth * way * way, horizon + depth * (way + 0.09) ** 2
        dash = (middle - 3 * way, far), (middle + 3 * way, far), (middle + 15 * way, near), (middle - 15 * way, near)
        drawn += path(polygon(*dash), "#FFE0A0", opacity=0.5)
    for side, colour in zip(BOTH, (CYAN, PINK)):
        edge = f"M{middle + side * 14:g} {horizon:g}L{middle + side * width * 0.5:g} {height:g}"
        drawn += path(edge, stroke=colour, width=9, opacity=0.5)
    return drawn
