"""What the tabs of Tour Week show: the wings of a stage, and a dressing room."""

import math
import random

from kit import rectangle
from pages.shapes import (
    CYAN,
    GOLD,
    PINK,
    VIOLET,
    beam,
    box,
    clip,
    ellipse,
    glow,
    kestrel,
    linear,
    path,
    placed,
    polygon,
    stripe,
)
from pen import mix

FLOOR = 196  # where the stage and the dressing table begin


# ---------------------------------------------------------------- the wings
def wings_view(width=1672, height=268):
    """A bright stage, seen from the dark of the wings."""
    drawn = rectangle(0, 0, width, height, 0, linear((0, "#2A1A64"), (0.7, "#C85AB0"), (1, "#FF9AC0")))
    drawn += glow(width * 0.56, 90, 640, "#FFE3F4", 0.95, 220)
    drawn += glow(width * 0.8, 120, 420, CYAN, 0.6, 190)
    drawn += glow(width * 0.32, 120, 360, PINK, 0.6, 190)
    for i, colour in enumerate((CYAN, "#fff", PINK, GOLD, "#fff", VIOLET, CYAN)):
        x = 470 + i * 150
        drawn += beam(x, 8, x - 90 + i * 34, FLOOR + 10, 7, 66, colour, 0.75) + ellipse(x, 10, 15, 5)
    truss = "".join(f"M{x} 0l14 14l14 -14" for x in range(360, width, 28))
    drawn += path(f"M360 0H{width}M360 14H{width}{truss}", stroke="#150F38", width=4)
    boards = linear((0, "#FFD0EA"), (0.12, "#B060C8"), (1, "#3A1F7A"))
    drawn += rectangle(0, FLOOR, width, height - FLOOR, 0, boards)
    drawn += ellipse(width * 0.56, FLOOR + 26, 420, 22, "#fff", 0.5)
    pit = (1016, FLOOR + 2), (width, FLOOR + 2), (width, height), (1092, height)
    drawn += path(polygon(*pit), linear((0, "#5A2F8E"), (1, "#0C0924")))
    drawn += audience(height)
    drawn += placed(800, FLOOR + 12, 1, drums())
    drawn += mic_stand(640, FLOOR + 34, 0.86)
    drawn += mic_stand(950, FLOOR + 40, 0.92)
    drawn += curtain(height)
    drawn += flight_case(60, 214, 96) + flight_case(174, 226, 74)
    cable = f"M286 {height}C330 240 250 232 300 214S380 232 430 {height - 6}"
    return drawn + path(cable, stroke="#0A0820", width=6)


def audience(height):
    """Three rows, the nearest the darkest; every third person holds up a light."""
    chance = random.Random(6)
    places = [
        (1036 + i * 24 + row * 21 + chance.uniform(-5, 5), FLOOR + 4 + row * 20 + chance.uniform(-4, 4), row)
        for row in range(3)
        for i in range(28)
    ]
    drawn = ""
    for i, (x, y, row) in enumerate(places):
        colour = ("#4A2480", "#2C165A", "#140C30")[row]
        if i % 3 == 0:
            light = (PINK, CYAN, GOLD, "#fff")[i % 4]
            drawn += path(f"M{x + 9:.0f} {y - 8:.0f}l{i % 5 - 2} -22", stroke=light, width=4)
            drawn += glow(x + 9, y - 24, 15, light, 0.9)
        drawn += ellipse(x, y - 8, 8.5, 10, colour)
        drawn += path(f"M{x - 14:.0f} {height}V{y + 14:.0f}q1 -14 14 -14t14 14V{height}Z", colour)
    return drawn


def drums():
    return (
        ellipse(0, -34, 44, 42, "#1C1040")
        + ellipse(0, -34, 36, 34, "url(#g-primary)")
        + kestrel(0, -42, 0.5, "#fff")
        + ellipse(-66, -28, 24, 26, "#2A1A64")
        + ellipse(66, -28, 24, 26, "#2A1A64")
        + path("M-96 -88L-44 -80M96 -88L44 -80", stroke=GOLD, width=7)
        + path("M-72 -84V6M72 -84V6", stroke="#1C1040", width=3)
    )


def mic_stand(x, y, size):
    drawn = (
        path("M0 0V-150M-26 4L0 -14L26 4", stroke="#0C0924", width=5)
        + path("M0 -150L22 -176", stroke="#0C0924", width=5)
        + path("M18 -170L34 -190", stroke="#CFCBF3", width=9)
        + ellipse(37, -194, 9, fill="#8A86B8")
    )
    return placed(x, y, size, drawn)


def curtain(height):
    """Dark folds that catch more light towards the stage."""
    drawn = ""
    for i in range(7):
        x = i * 62 - 30
        fold = (
            f"M{x} 0H{x + 66}C{x + 76 - i * 3} 90 {x + 58} 180 {x + 68 - i * 5} {height}H{x - i * 5}"
            f"C{x - 8} 180 {x + 8 - i * 3} 90 {x} 0Z"
        )
        shine = mix("#3A1248", "#FF7AB0", i * 0.045)
        drawn += path(fold, linear((0, "#0C0820"), (0.5, shine), (1, "#0C0820"), x2=1, y2=0))
    return drawn + path(f"M398 0C412 90 388 180 368 {height}", stroke="#FFD0EA", width=4, opacity=0.8)


def flight_case(x, y, width):
    edge = 'stroke="#A9A5D6" stroke-width="2.4" opacity=".7"'
    return (
        rectangle(x, y - 34, width, 90, 6, "#1A1436")
        + rectangle(x + 2, y - 32, width - 4, 86, 5, "none", edge)
        + path(f"M{x} {y - 6}h{width}", stroke="#A9A5D6", width=3, opacity=0.7)
        + rectangle(x + width / 2 - 9, y - 14, 18, 15, 3, "#CFCBF3")
    )


# ---------------------------------------------------------------- the dressing room
FLOWERS = (
    (PINK, "#FFB8D8", "#fff"),
    (GOLD, "#FF8A5A", "#FFF3C4"),
    (VIOLET, CYAN, "#fff"),
    ("#FF5D7D", "#fff", "#FFB8C8"),
)


def dressing_room(width=1672, height=268):
    """Five mirrors, and flowers on the table below them."""
    chance = random.Random(3)
    drawn = rectangle(0, 0, width, height, 0, linear((0, "#3A1A52"), (0.7, "#7A2F6A"), (1, "#4A1C52")))
    for x in range(0, width, 68):
        drawn += rectangle(x, 0, 34, height, 0, "#fff", 'opacity=".03"')
    for i in range(5):
        drawn += mirror(110 + i * 310, i % 2)
    drawn += rectangle(0, FLOOR, width, 14, 0, "#FFD9C0")
    drawn += rectangle(0, FLOOR + 14, width, height - FLOOR - 14, 0, linear((0, "#6A2A5A"), (1, "#2A1038")))
    for x in range(70, width, 155):
        drawn += rectangle(x, 218, 2, height - 218, 0, "#2A1038", 'opacity=".5"')
    for i, (x, size) in enumerate(((70, 1.06), (356, 0.8), (690, 1.0), (968, 0.74), (1290, 1.08), (1600, 0.9))):
        drawn += bouquet(x, FLOOR, size, FLOWERS[i % 4], chance)
    for x in (214, 522, 830, 1140, 1450):
        drawn += lipstick_and_brush(x)
    return drawn


def mirror(x, has_clothes):
    """With lamps round it; in some a rail of clothes is reflected."""
    drawn = glow(x + 105, 96, 250, "#FFD9A0", 0.75, 170)
    drawn += rectangle(x, 14, 210, 168, 18, "#2A1038")
    drawn += rectangle(x + 12, 26, 186, 144, 10, linear((0, "#BFD4FF"), (0.5, "#8A7AD8"), (1, "#D88AB8")))
    seen = stripe(x + 70, 46, 20, 180, 50, opacity=0.24) + stripe(x + 136, 14, 20, 180, 50, opacity=0.2)
    if has_clothes:
        clothes = "".join(
            path(f"M{i * 34 - 60} -60q8 -10 16 0l14 90h-44z", colour, opacity=0.5)
            for i, colour in enumerate((PINK, "#FFF3E0", CYAN, GOLD))
        )
        seen += placed(x + 105, 118, 1, clothes)
        seen += path(f"M{x + 40} 56h130", stroke="#4A2A6A", width=4, opacity=0.6)
    else:
        seen += glow(x + 110, 110, 70, "#FFF3E0", 0.6)
    drawn += clip(box(x + 12, 26, 186, 144, 10), seen)
    lamps = [(x + 6, 32 + i * 34) for i in range(5)]
    lamps += [(x + 204, 32 + i * 34) for i in range(5)]
    lamps += [(x + 36 + i * 46, 20) for i in range(4)]
    return drawn + "".join(glow(*lamp, 20, "#FFE9B0", 0.95) + ellipse(*lamp, 6.4, fill="#FFFBE6") for lamp in lamps)


def bouquet(x, y, size, colours, chance):
    drawn = path("M-22 -38L22 -38L13 6L-13 6Z", linear((0, "#E6F7FF", 0.9), (1, "#7AA8E8", 0.8)))
    for i in (-2, -1, 0, 1, 2):
        drawn += path(f"M{i * 5} -30Q{i * 9} -60 {i * 15} -78", stroke="#3F9A6A", width=3)
    for i in range(13):
        angle, away = chance.uniform(0, 6.28), chance.uniform(0, 36)
        right, down = away * math.cos(angle) * 1.15, -76 + away * math.sin(angle) * 0.8
        for petal in range(5):
            turn = petal * 1.2566
            colour = mix(colours[i % len(colours)], "#FFFFFF", 0.12 * (petal % 2))
            place = round(right + 7 * math.cos(turn), 1), round(down + 7 * math.sin(turn), 1)
            drawn += ellipse(*place, 6.6, fill=colour)
        drawn += ellipse(round(right, 1), round(down, 1), 4, fill="#FFF3C4")
    return placed(x, y, size, drawn)


def lipstick_and_brush(x):
    return (
        rectangle(x, 174, 13, 24, 3, linear((0, GOLD), (1, "#B4641A")))
        + path(f"M{x + 2} 174v-9l9 -6v15z", PINK)
        + ellipse(x + 36, 192, 15, 5, "#FFE0EF")
        + path(f"M{x + 36} 192l16 -28", stroke="#4A2A34", width=4)
        + ellipse(x + 54, 162, 7, 9, "#FFC0D8")
    )
