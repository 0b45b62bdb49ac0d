"""Stages without people: under the night sky, in a hall, and upside down on the first of April."""

import random

import kit
from kit import rectangle
from pages.shapes import CYAN, GOLD, PINK, VIOLET, beam, confetti, dust, ellipse, glow, linear, path, placed, radial
from pen import mix


def show_lights(width, height, floor, colours=(CYAN, PINK, GOLD, VIOLET), seed=2, count=7):
    """Night sky with lamps on a truss; floor = where the road begins."""
    chance = random.Random(seed)
    unit = max(width / 1136, height / 640)
    drawn = rectangle(
        0, 0, width, height, 0, linear((0, "#0C0A26"), (0.5, "#2A1A64"), (0.8, "#6A2F9A"), (1, "#1A1038"))
    )
    drawn += (
        glow(width * 0.2, floor, width * 0.42, PINK, 0.55, height * 0.7)
        + glow(width * 0.8, floor, width * 0.42, CYAN, 0.45, height * 0.7)
        + glow(width * 0.5, floor * 0.8, width * 0.4, "#B98AFF", 0.5, height * 0.6)
        + dust(34, width, floor * 0.7, seed, ("#fff", "#CFC4FF"), largest=2.6 * unit + 1)
    )
    for i in range(count):
        x = width * (i + 0.5) / count
        drawn += beam(
            x,
            12 * unit,
            x + width * chance.uniform(-0.2, 0.2),
            floor + 30 * unit,
            5 * unit,
            58 * unit,
            colours[i % len(colours)],
            0.62,
        )
    x = -20
    houses = ""
    while x < width:
        wide, high = chance.uniform(30, 80) * unit, chance.uniform(30, 120) * unit
        houses += f"M{x:.0f} {floor:.0f}V{floor - high:.0f}H{x + wide:.0f}V{floor:.0f}"
        x += wide
    drawn += path(houses, "#1A1244", opacity=0.75) + path(
        f"M0 {6 * unit:g}H{width:g}M0 {18 * unit:g}H{width:g}"
        + "".join(
            f"M{x:g} {6 * unit:g}L{x + 12 * unit:g} {18 * unit:g}L{x + 24 * unit:g} {6 * unit:g}"
            for x in range(0, int(width), max(8, int(24 * unit)))
        ),
        stroke="#0A0820",
        width=3 * unit,
    )
    for i in range(count):
        x = width * (i + 0.5) / count
        drawn += (
            rectangle(x - 9 * unit, 12 * unit, 18 * unit, 13 * unit, 3 * unit, "#0A0820")
            + glow(x, 26 * unit, 20 * unit, colours[i % len(colours)], 0.9)
            + ellipse(x, 25 * unit, 6 * unit, 2.6 * unit)
        )
    return (
        drawn
        + rectangle(0, floor, width, height - floor, 0, linear((0, "#4A2E8A"), (0.2, "#231850"), (1, "#0B0920")))
        + rectangle(
            0, floor, width, 2 * unit, 0, linear((0, PINK, 0), (0.3, PINK), (0.7, CYAN), (1, CYAN, 0), x2=1, y2=0)
        )
    )


def hall(width, height, horizon, colours=(PINK, VIOLET, CYAN), count=7, light=1):
    """Empty stage: lamps, beams, shining floor. No blur anywhere."""
    unit = max(width / 1136, height / 640)
    left, middle, right = colours
    drawn = (
        rectangle(
            0,
            0,
            width,
            height,
            0,
            linear(
                (0, "#090718"),
                (0.42, mix("#090718", "#2E2272", light)),
                (0.62, mix("#0C0920", "#5A34A8", light)),
                (1, "#0D0A20"),
            ),
        )
        + glow(width * 0.16, horizon, width * 0.38, left, 0.55 * light, height * 0.42)
        + glow(width * 0.84, horizon, width * 0.38, right, 0.5 * light, height * 0.42)
        + glow(width * 0.5, horizon - height * 0.06, width * 0.42, "#C9A8FF", 0.7 * light, height * 0.4)
    )
    for i in range(count):
        x = width * (i + 0.5) / count
        colour = (left, right, middle, "#fff", middle, right, left)[i % 7]
        drawn += beam(
            x,
            30 * unit,
            width * (0.5 + (0.5 - (i + 0.5) / count) * (-0.2 if i % 2 else 0.8)),
            horizon + 90 * unit,
            6 * unit,
            74 * unit,
            colour,
            (0.62 if colour != "#fff" else 0.34) * light,
        )
    drawn += path(
        f"M0 {10 * unit:g}H{width:g}M0 {27 * unit:g}H{width:g}"
        + "".join(
            f"M{x:g} {10 * unit:g}l{16 * unit:g} {17 * unit:g}l{16 * unit:g} {-17 * unit:g}"
            for x in range(0, int(width) + 40, max(8, int(32 * unit)))
        ),
        stroke="#0A0820",
        width=4.4 * unit,
    )
    for i in range(count):
        x = width * (i + 0.5) / count
        colour = (left, right, middle, "#fff", middle, right, left)[i % 7]
        drawn += (
            rectangle(x - 12 * unit, 20 * unit, 24 * unit, 17 * unit, 4 * unit, "#0A0820")
            + glow(x, 38 * unit, 26 * unit, colour, 0.95 * light)
            + ellipse(x, 37 * unit, 9 * unit, 3.6 * unit, colour)
        )
    floor = f"M0 {horizon + 26 * unit:g}Q{width / 2:g} {horizon - 22 * unit:g} {width:g} {horizon + 26 * unit:g}V{height:g}H0Z"
    drawn += path(
        floor, linear((0, mix("#120E2C", "#7A50D8", light)), (0.16, mix("#120E2C", "#38287A", light)), (1, "#0B0920"))
    ) + "".join(
        path(
            f"M{width / 2 + board * 46 * unit:g} {horizon + 6 * unit:g}L{width / 2 + board * 176 * unit:g} {height:g}",
            stroke="#B79BFF",
            width=1.3 * unit,
            opacity=0.10,
        )
        for board in range(-9, 10)
    )
    for line, colour in ((11, 0.18), (6, 0.3), (2.2, 1)):
        drawn += path(
            f"M0 {horizon + 26 * unit:g}Q{width / 2:g} {horizon - 22 * unit:g} {width:g} {horizon + 26 * unit:g}",
            stroke=linear((0, left, 0), (0.25, left), (0.5, "#fff"), (0.75, right), (1, right, 0), x2=1, y2=0),
            width=line * unit,
            opacity=colour * light,
        )
    return (
        drawn
        + glow(width * 0.5, horizon + 74 * unit, width * 0.34, "#D9C4FF", 0.5 * light, 50 * unit)
        + glow(width * 0.2, horizon + 84 * unit, 170 * unit, left, 0.5 * light, 30 * unit)
        + glow(width * 0.8, horizon + 84 * unit, 170 * unit, right, 0.5 * light, 30 * unit)
    )


def neon_kestrel(x, y, size):
    fill = linear((0, PINK), (0.5, "#E0CCFF"), (1, CYAN), x1=-39, x2=39, y2=0, user=True)
    bars = " ".join(kit.kestrel_bars())
    return placed(
        x,
        y,
        size,
        "".join(
            f'<path d="{bars}" fill="none" stroke="{fill}" stroke-width="{line:g}" stroke-linejoin="round" opacity="{opacity:g}"/>'
            for line, opacity in ((i * 0.7 + 1.5, 0.038) for i in range(15))
        )
        + f'<path d="{bars}" fill="{fill}" stroke="#fff" stroke-width=".9" stroke-linejoin="round"/>',
    )


def welcome(width=1000, height=560):
    drawn = hall(width, height, 384) + glow(500, 196, 360, VIOLET, 0.75, 230) + neon_kestrel(500, 112, 4.1)
    return (
        drawn
        + f'<g opacity=".16" transform="translate(0 822) scale(1 -1)">{neon_kestrel(500, 240, 4.3)}</g>'
        + dust(40, width, 330, 8, largest=5)
    )


def calibration(width=1136, height=640):
    """Calm dark hall; a soft beam lies on every beat line of the lanes (vanishing point 568, 30)."""
    drawn = (
        rectangle(0, 0, width, height, 0, linear((0, "#07061A"), (0.16, "#10183A"), (0.5, "#0D1230"), (1, "#080718")))
        + glow(568, 70, 620, CYAN, 0.26, 150)
        + path(f"M568 30L-420 {int(height)}M568 30L1556 {int(height)}", stroke=CYAN, width=2, opacity=0.14)
    )
    for i, way in enumerate((0.20, 0.32, 0.45, 0.62, 0.84, 1.13)):
        y = 30 + 502 * way
        high = 10 + 62 * way
        bright = 0.20 + 0.34 * way
        across = lambda colour, opacity: linear(
            (0, colour, 0), (0.2, colour, opacity), (0.8, colour, opacity), (1, colour, 0), x2=1, y2=0
        )
        drawn += ellipse(
            568,
            y,
            1060 * way,
            high * 0.62,
            radial(
                (0, CYAN, round(bright * 0.95, 2)),
                (0.25, CYAN, round(bright * 0.5, 2)),
                (0.6, CYAN, round(bright * 0.16, 2)),
                (1, CYAN, 0),
            ),
        ) + ellipse(
            568,
            y,
            1060 * way,
            high * 0.2,
            radial((0, "#9BEBFF", round(bright, 2)), (0.5, CYAN, round(bright * 0.5, 2)), (1, CYAN, 0)),
        )
        drawn += rectangle(
            568 - 1000 * way,
            y - 1.1 * way - 0.4,
            2000 * way,
            2.2 * way + 0.8,
            1,
            across("#D9F8FF", round(min(0.8, bright * 1.3), 2)),
        )
        for side in (-1, 1):
            drawn += glow(568 + side * 610 * way, y, 54 * way, CYAN, 0.5) + ellipse(
                568 + side * 610 * way, y, 4.4 * way, 3 * way, "#D9F8FF", 0.85
            )
    return drawn


def crowd(width, height, top, seed=5):
    chance = random.Random(seed)
    drawn = ""
    for row, (colour, rim) in enumerate((("#2E2072", "#BFA8FF"), ("#150D3A", "#8A6BFF"))):
        x = -20
        people = ""
        lights = ""
        while x < width + 40:
            radius = chance.uniform(12, 15) + row * 6
            y = top + row * 38 + chance.uniform(-7, 8)
            if chance.random() < 0.55:
                side = chance.choice((-1, 1))
                light = chance.choice(("#FF8CBF", "#9BEBFF", "#BFAEFF", "#FFE7A6"))
                hand_x, hand_y = x + side * (radius + 10), y - 20 - chance.uniform(0, 26)
                people += path(
                    f"M{x + side * radius * 1.5:.0f} {y + radius * 2.4:.0f}L{hand_x:.0f} {hand_y + 16:.0f}",
                    stroke=colour,
                    width=7 + row * 3,
                )
                lights += (
                    glow(hand_x, hand_y - 6, 24, light, 0.75)
                    + path(f"M{hand_x:.0f} {hand_y + 8:.0f}l{chance.uniform(-7, 7):.0f} -26", stroke="#fff", width=5)
                    + path(f"M{hand_x:.0f} {hand_y + 14:.0f}v0", stroke=colour, width=11)
                )
            people += (
                ellipse(x, y, radius * 0.92, radius * 1.08, colour)
                + path(
                    f"M{x - radius * 0.4:.0f} {y + radius * 0.8:.0f}"
                    f"C{x - radius * 1.4:.0f} {y + radius * 1.5:.0f} {x - radius * 2:.0f} {y + radius * 1.8:.0f} {x - radius * 2.1:.0f} {height + 6:g}"
                    f"H{x + radius * 2.1:.0f}"
                    f"C{x + radius * 2:.0f} {y + radius * 1.8:.0f} {x + radius * 1.4:.0f} {y + radius * 1.5:.0f} {x + radius * 0.4:.0f} {y + radius * 0.8:.0f}Z",
                    colour,
                )
                + path(
                    f"M{x - radius * 0.9:.1f} {y - radius * 0.3:.1f}"
                    f"C{x - radius * 0.7:.1f} {y - radius * 1.3:.1f} {x + radius * 0.7:.1f} {y - radius * 1.3:.1f} {x + radius * 0.9:.1f} {y - radius * 0.3:.1f}",
                    stroke=rim,
                    width=1.5,
                    opacity=0.7,
                )
            )
            x += radius * 2.3 + chance.uniform(0, 16)
        drawn += lights + people
    return drawn


def fool_stage(width=1136, height=640):
    return '<g transform="translate(0 %d) scale(1 -1)">%s</g>' % (
        height,
        hall(width, height, 410)
        + glow(568, 220, 360, VIOLET, 0.6, 220)
        + neon_kestrel(568, 116, 4.2)
        + confetti(60, width, 420, 6)
        + crowd(width, height, 548),
    )
