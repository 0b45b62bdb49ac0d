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
)
from pen import mix


def mic_stand(x, y, size):
    return placed(
        x,
        y,
        size,
        path("M0 0V-150M-26 4L0 -14L26 4", stroke="#0C0924", width=5)
        + path("M0 -150L22 -176", stroke="#0C0924", width=5)
        + path("M18 -170L34 -190", stroke="#CFCBF3", width=9)
        + ellipse(37, -194, 9, fill="#8A86B8"),
    )


def wings_view(width=1672, height=268):
    """A bright stage, seen from the dark of the wings."""
    floor = 196
    drawn = (
        rectangle(0, 0, width, height, 0, linear((0, "#2A1A64"), (0.7, "#C85AB0"), (1, "#FF9AC0")))
        + glow(width * 0.56, 90, 640, "#FFE3F4", 0.95, 220)
        + glow(width * 0.8, 120, 420, CYAN, 0.6, 190)
        + glow(width * 0.32, 120, 360, PINK, 0.6, 190)
    )
    for i, colour in enumerate((CYAN, "#fff", PINK, GOLD, "#fff", VIOLET, CYAN)):
        x = 470 + i * 150
        drawn += beam(x, 8, x - 90 + i * 34, floor + 10, 7, 66, colour, 0.75) + ellipse(x, 10, 15, 5)
    drawn += (
        path(
            f"M360 0H{int(width)}M360 14H{int(width)}"
            + "".join(f"M{int(x)} 0l14 14l14 -14" for x in range(360, width, 28)),
            stroke="#150F38",
            width=4,
        )
        + rectangle(0, floor, width, height - floor, 0, linear((0, "#FFD0EA"), (0.12, "#B060C8"), (1, "#3A1F7A")))
        + ellipse(width * 0.56, floor + 26, 420, 22, "#fff", 0.5)
    )
    drawn += path(
        polygon((1016, floor + 2), (width, floor + 2), (width, height), (1092, height)),
        linear((0, "#5A2F8E"), (1, "#0C0924")),
    )
    chance = random.Random(6)
    people = [
        (1036 + j * 24 + row * 21 + chance.uniform(-5, 5), floor + 4 + row * 20 + chance.uniform(-4, 4), row)
        for row in range(3)
        for j in range(28)
    ]
    for i, (x, y, row) in enumerate(people):
        colour = ("#4A2480", "#2C165A", "#140C30")[row]
        light = (PINK, CYAN, GOLD, "#fff")[i % 4]
        drawn += (
            (
                path(f"M{x + 9:.0f} {y - 8:.0f}l{int(i % 5 - 2)} -22", stroke=light, width=4)
                + glow(x + 9, y - 24, 15, light, 0.9)
                if i % 3 == 0
                else ""
            )
            + ellipse(x, y - 8, 8.5, 10, colour)
            + path(f"M{x - 14:.0f} {height:g}V{y + 14:.0f}q1 -14 14 -14t14 14V{height:g}Z", colour)
        )
    drawn += (
        placed(
            800,
            floor + 12,
            1,
            ellipse(0, -34, 44, 42, "#1C1040")
            + ellipse(0, -34, 36, 34, "url(#g-primary)")
            + kestrel(0, -42, 0.5, "#fff")
            + ellipse(-66, -28, 24, 26, "#2A1A64")
            + ellipse(66, -28, 24, 26, "#2A1A64")
            + path("M-96 -88L-44 -80M96 -88L44 -80", stroke=GOLD, width=7)
            + path("M-72 -84V6M72 -84V6", stroke="#1C1040", width=3),
        )
        + mic_stand(640, floor + 34, 0.86)
        + mic_stand(950, floor + 40, 0.92)
    )
    for i in range(7):
        x = i * 62 - 30
        drawn += path(
            f"M{int(x)} 0H{int(x + 66)}C{int(x + 76 - i * 3)} 90 {int(x + 58)} "
            f"180 {int(x + 68 - i * 5)} {int(height)}H{int(x - i * 5)}"
            f"C{int(x - 8)} 180 {int(x + 8 - i * 3)} 90 {int(x)} 0Z",
            linear((0, "#0C0820"), (0.5, mix("#3A1248", "#FF7AB0", i * 0.045)), (1, "#0C0820"), x2=1, y2=0),
        )
    drawn += path(f"M398 0C412 90 388 180 368 {int(height)}", stroke="#FFD0EA", width=4, opacity=0.8)
    for x, y, people in ((60, 214, 96), (174, 226, 74)):
        drawn += (
            rectangle(x, y - 34, people, 90, 6, "#1A1436")
            + rectangle(x + 2, y - 32, people - 4, 86, 5, "none", 'stroke="#A9A5D6" stroke-width="2.4" opacity=".7"')
            + path(f"M{x:g} {y - 6:g}h{people:g}", stroke="#A9A5D6", width=3, opacity=0.7)
            + rectangle(x + people / 2 - 9, y - 14, 18, 15, 3, "#CFCBF3")
        )
    return drawn + path(
        f"M286 {int(height)}C330 240 250 232 300 214S380 232 430 {int(height - 6)}", stroke="#0A0820", width=6
    )


def bouquet(x, y, size, colours, chance):
    drawn = path("M-22 -38L22 -38L13 6L-13 6Z", linear((0, "#E6F7FF", 0.9), (1, "#7AA8E8", 0.8))) + "".join(
        path(f"M{i * 5:g} -30Q{i * 9:g} -60 {i * 15:g} -78", stroke="#3F9A6A", width=3) for i in (-2, -1, 0, 1, 2)
    )
    for i in range(13):
        angle, radius = chance.uniform(0, 6.28), chance.uniform(0, 36)
        left, top = radius * math.cos(angle) * 1.15, -76 + radius * math.sin(angle) * 0.8
        colour = colours[i % len(colours)]
        drawn += "".join(
            ellipse(
                round(left + 7 * math.cos(j * 1.2566), 1),
                round(top + 7 * math.sin(j * 1.2566), 1),
                6.6,
                fill=mix(colour, "#FFFFFF", 0.12 * (j % 2)),
            )
            for j in range(5)
        ) + ellipse(round(left, 1), round(top, 1), 4, fill="#FFF3C4")
    return placed(x, y, size, drawn)


def dressing_room(width=1672, height=268):
    chance = random.Random(3)
    drawn = rectangle(0, 0, width, height, 0, linear((0, "#3A1A52"), (0.7, "#7A2F6A"), (1, "#4A1C52"))) + "".join(
        rectangle(x, 0, 34, height, 0, "#fff", 'opacity=".03"') for x in range(0, width, 68)
    )
    for i in range(5):
        x = 110 + i * 310
        drawn += (
            glow(x + 105, 96, 250, "#FFD9A0", 0.75, 170)
            + rectangle(x, 14, 210, 168, 18, "#2A1038")
            + rectangle(x + 12, 26, 186, 144, 10, linear((0, "#BFD4FF"), (0.5, "#8A7AD8"), (1, "#D88AB8")))
        )
        drawn += clip(
            box(x + 12, 26, 186, 144, 10),
            path(polygon((x + 70, 20), (x + 116, 20), (x + 66, 180), (x + 20, 180)), "#fff", opacity=0.24)
            + path(polygon((x + 136, 20), (x + 150, 20), (x + 100, 180), (x + 86, 180)), "#fff", opacity=0.2)
            + (
                placed(
                    x + 105,
                    118,
                    1,
                    "".join(
                        path(f"M{int(j * 34 - 60)} -60q8 -10 16 0l14 90h-44z", colour, opacity=0.5)
                        for j, colour in enumerate((PINK, "#FFF3E0", CYAN, GOLD))
                    ),
                )
                + path(f"M{x + 40:g} 56h130", stroke="#4A2A6A", width=4, opacity=0.6)
                if i % 2
                else glow(x + 110, 110, 70, "#FFF3E0", 0.6)
            ),
        )
        for lamp_x, lamp_y in (
            [(x + 6, 32 + j * 34) for j in range(5)]
            + [(x + 204, 32 + j * 34) for j in range(5)]
            + [(x + 36 + j * 46, 20) for j in range(4)]
        ):
            drawn += glow(lamp_x, lamp_y, 20, "#FFE9B0", 0.95) + ellipse(lamp_x, lamp_y, 6.4, fill="#FFFBE6")
    drawn += (
        rectangle(0, 196, width, 14, 0, "#FFD9C0")
        + rectangle(0, 210, width, height - 210, 0, linear((0, "#6A2A5A"), (1, "#2A1038")))
        + "".join(rectangle(x, 218, 2, height - 218, 0, "#2A1038", 'opacity=".5"') for x in range(70, width, 155))
    )
    for i, (x, size) in enumerate(((70, 1.06), (356, 0.8), (690, 1.0), (968, 0.74), (1290, 1.08), (1600, 0.9))):
        drawn += bouquet(
            x,
            196,
            size,
            (
                (PINK, "#FFB8D8", "#fff"),
                (GOLD, "#FF8A5A", "#FFF3C4"),
                (VIOLET, CYAN, "#fff"),
                ("#FF5D7D", "#fff", "#FFB8C8"),
            )[i % 4],
            chance,
        )
    for x in (214, 522, 830, 1140, 1450):
        drawn += (
            rectangle(x, 174, 13, 24, 3, linear((0, GOLD), (1, "#B4641A")))
            + path(f"M{int(x + 2)} 174v-9l9 -6v15z", PINK)
            + ellipse(x + 36, 192, 15, 5, "#FFE0EF")
            + path(f"M{int(x + 36)} 192l16 -28", stroke="#4A2A34", width=4)
            + ellipse(x + 54, 162, 7, 9, "#FFC0D8")
        )
    return drawn
