"""Stages without people: under the night sky, in a hall, and upside down on the first of April."""

import random

import kit
from kit import rectangle
from pages.shapes import CYAN, GOLD, PINK, VIOLET, beam, confetti, dust, ellipse, glow, linear, path, placed, radial
from pen import BOTH


def truss(width, upper, lower, step, end, line):
    """Two rails across the picture and the struts between them."""
    struts = "".join(
        f"M{x:g} {upper:g}l{step / 2:g} {lower - upper:g}l{step / 2:g} {upper - lower:g}"
        for x in range(0, end, max(8, int(step)))
    )
    return path(f"M0 {upper:g}H{width:g}M0 {lower:g}H{width:g}{struts}", stroke="#0A0820", width=line)


# ---------------------------------------------------------------- under the sky
def show_lights(width, height, floor, colours=(CYAN, PINK, GOLD, VIOLET), seed=2, count=7):
    """Night sky with lamps on a truss; floor = where the road begins."""
    chance = random.Random(seed)
    unit = max(width / 1136, height / 640)
    lamps = [(width * (i + 0.5) / count, colours[i % len(colours)]) for i in range(count)]
    sky = linear((0, "#0C0A26"), (0.5, "#2A1A64"), (0.8, "#6A2F9A"), (1, "#1A1038"))
    drawn = rectangle(0, 0, width, height, 0, sky)
    drawn += glow(width * 0.2, floor, width * 0.42, PINK, 0.55, height * 0.7)
    drawn += glow(width * 0.8, floor, width * 0.42, CYAN, 0.45, height * 0.7)
    drawn += glow(width * 0.5, floor * 0.8, width * 0.4, "#B98AFF", 0.5, height * 0.6)
    drawn += dust(34, width, floor * 0.7, seed, ("#fff", "#CFC4FF"), largest=2.6 * unit + 1)
    for x, colour in lamps:
        end = x + width * chance.uniform(-0.2, 0.2)
        drawn += beam(x, 12 * unit, end, floor + 30 * unit, 5 * unit, 58 * unit, colour, 0.62)
    drawn += path(skyline(width, floor, unit, chance), "#1A1244", opacity=0.75)
    drawn += truss(width, 6 * unit, 18 * unit, 24 * unit, int(width), 3 * unit)
    for x, colour in lamps:
        drawn += rectangle(x - 9 * unit, 12 * unit, 18 * unit, 13 * unit, 3 * unit, "#0A0820")
        drawn += glow(x, 26 * unit, 20 * unit, colour, 0.9)
        drawn += ellipse(x, 25 * unit, 6 * unit, 2.6 * unit)
    road = linear((0, "#4A2E8A"), (0.2, "#231850"), (1, "#0B0920"))
    drawn += rectangle(0, floor, width, height - floor, 0, road)
    edge = linear((0, PINK, 0), (0.3, PINK), (0.7, CYAN), (1, CYAN, 0), x2=1, y2=0)
    return drawn + rectangle(0, floor, width, 2 * unit, 0, edge)


def skyline(width, floor, unit, chance):
    x = -20
    houses = ""
    while x < width:
        wide, high = chance.uniform(30, 80) * unit, chance.uniform(30, 120) * unit
        houses += f"M{x:.0f} {floor:.0f}V{floor - high:.0f}H{x + wide:.0f}V{floor:.0f}"
        x += wide
    return houses


# ---------------------------------------------------------------- in a hall
def hall(width, height, horizon, count=7):
    """Empty stage: lamps, beams, shining floor. No blur anywhere."""
    unit = max(width / 1136, height / 640)
    dark = linear((0, "#090718"), (0.42, "#2E2272"), (0.62, "#5A34A8"), (1, "#0D0A20"))
    drawn = rectangle(0, 0, width, height, 0, dark)
    drawn += glow(width * 0.16, horizon, width * 0.38, PINK, 0.55, height * 0.42)
    drawn += glow(width * 0.84, horizon, width * 0.38, CYAN, 0.5, height * 0.42)
    drawn += glow(width * 0.5, horizon - height * 0.06, width * 0.42, "#C9A8FF", 0.7, height * 0.4)
    lamps = []
    for i in range(count):
        share = (i + 0.5) / count
        colour = (PINK, CYAN, VIOLET, "#fff", VIOLET, CYAN, PINK)[i % 7]
        end = width * (0.5 + (0.5 - share) * (-0.2 if i % 2 else 0.8))
        opacity = 0.34 if colour == "#fff" else 0.62
        x = width * (i + 0.5) / count
        drawn += beam(x, 30 * unit, end, horizon + 90 * unit, 6 * unit, 74 * unit, colour, opacity)
        lamps.append((x, colour))
    drawn += truss(width, 10 * unit, 27 * unit, 32 * unit, int(width) + 40, 4.4 * unit)
    for x, colour in lamps:
        drawn += rectangle(x - 12 * unit, 20 * unit, 24 * unit, 17 * unit, 4 * unit, "#0A0820")
        drawn += glow(x, 38 * unit, 26 * unit, colour, 0.95)
        drawn += ellipse(x, 37 * unit, 9 * unit, 3.6 * unit, colour)
    return drawn + hall_floor(width, height, horizon, unit)


def hall_floor(width, height, horizon, unit):
    """Boards that run towards the player, behind a shining edge."""
    middle = width / 2
    edge = f"M0 {horizon + 26 * unit:g}Q{middle:g} {horizon - 22 * unit:g} {width:g} {horizon + 26 * unit:g}"
    drawn = path(f"{edge}V{height:g}H0Z", linear((0, "#7A50D8"), (0.16, "#38287A"), (1, "#0B0920")))
    for i in range(-9, 10):
        joint = f"M{middle + i * 46 * unit:g} {horizon + 6 * unit:g}L{middle + i * 176 * unit:g} {height:g}"
        drawn += path(joint, stroke="#B79BFF", width=1.3 * unit, opacity=0.10)
    shine = linear((0, PINK, 0), (0.25, PINK), (0.5, "#fff"), (0.75, CYAN), (1, CYAN, 0), x2=1, y2=0)
    for line, opacity in ((11, 0.18), (6, 0.3), (2.2, 1)):
        drawn += path(edge, stroke=shine, width=line * unit, opacity=opacity)
    drawn += glow(middle, horizon + 74 * unit, width * 0.34, "#D9C4FF", 0.5, 50 * unit)
    drawn += glow(width * 0.2, horizon + 84 * unit, 170 * unit, PINK, 0.5, 30 * unit)
    return drawn + glow(width * 0.8, horizon + 84 * unit, 170 * unit, CYAN, 0.5, 30 * unit)


def neon_kestrel(x, y, size):
    fill = linear((0, PINK), (0.5, "#E0CCFF"), (1, CYAN), x1=-39, x2=39, y2=0, user=True)
    bars = " ".join(kit.kestrel_bars())
    drawn = ""
    for i in range(15):
        drawn += (
            f'<path d="{bars}" fill="none" stroke="{fill}" stroke-width="{i * 0.7 + 1.5:g}" stroke-linejoin="round" '
            'opacity="0.038"/>'
        )
    drawn += f'<path d="{bars}" fill="{fill}" stroke="#fff" stroke-width=".9" stroke-linejoin="round"/>'
    return placed(x, y, size, drawn)


def week(width=1000, height=560):
    """The kestrel above the stage, and its reflection."""
    drawn = hall(width, height, 384) + glow(500, 196, 360, VIOLET, 0.75, 230) + neon_kestrel(500, 112, 4.1)
    drawn += f'<g opacity=".16" transform="translate(0 822) scale(1 -1)">{neon_kestrel(500, 240, 4.3)}</g>'
    return drawn + dust(40, width, 330, 8)


def calibration(width=1136, height=640):
    """Calm dark hall; a soft beam lies on every beat line of the lanes (vanishing point 568, 30)."""
    middle, horizon = 568, 30
    night = linear((0, "#07061A"), (0.16, "#10183A"), (0.5, "#0D1230"), (1, "#080718"))
    drawn = rectangle(0, 0, width, height, 0, night)
    drawn += glow(middle, 70, 620, CYAN, 0.26, 150)
    sides = f"M{middle} {horizon}L-420 {height}M{middle} {horizon}L1556 {height}"
    drawn += path(sides, stroke=CYAN, width=2, opacity=0.14)
    for way in (0.20, 0.32, 0.45, 0.62, 0.84, 1.13):
        y = horizon + 502 * way
        high = 10 + 62 * way
        bright = 0.20 + 0.34 * way
        half, quarter, rest = round(bright * 0.95, 2), round(bright * 0.5, 2), round(bright * 0.16, 2)
        halo = radial((0, CYAN, half), (0.25, CYAN, quarter), (0.6, CYAN, rest), (1, CYAN, 0))
        drawn += ellipse(middle, y, 1060 * way, high * 0.62, halo)
        core = radial((0, "#9BEBFF", round(bright, 2)), (0.5, CYAN, quarter), (1, CYAN, 0))
        drawn += ellipse(middle, y, 1060 * way, high * 0.2, core)
        pale, opacity = "#D9F8FF", round(min(0.8, bright * 1.3), 2)
        line = linear((0, pale, 0), (0.2, pale, opacity), (0.8, pale, opacity), (1, pale, 0), x2=1, y2=0)
        drawn += rectangle(middle - 1000 * way, y - 1.1 * way - 0.4, 2000 * way, 2.2 * way + 0.8, 1, line)
        for side in BOTH:
            x = middle + side * 610 * way
            drawn += glow(x, y, 54 * way, CYAN, 0.5) + ellipse(x, y, 4.4 * way, 3 * way, pale, 0.85)
    return drawn


# ---------------------------------------------------------------- the first of April
def fool_stage(width=1136, height=640):
    """Upside down."""
    drawn = (
        hall(width, height, 410)
        + glow(568, 220, 360, VIOLET, 0.6, 220)
        + neon_kestrel(568, 116, 4.2)
        + confetti(60, width, 420, 6)
        + crowd(width, height, 548)
    )
    return f'<g transform="translate(0 {height}) scale(1 -1)">{drawn}</g>'


def crowd(width, height, top):
    """Two rows of people from behind; every other one holds up a light."""
    chance = random.Random(5)
    drawn = ""
    for row, (colour, rim) in enumerate((("#2E2072", "#BFA8FF"), ("#150D3A", "#8A6BFF"))):
        x = -20
        people = lights = ""
        while x < width + 40:
            radius = chance.uniform(12, 15) + row * 6
            y = top + row * 38 + chance.uniform(-7, 8)
            if chance.random() < 0.55:
                side = chance.choice(BOTH)
                light = chance.choice(("#FF8CBF", "#9BEBFF", "#BFAEFF", "#FFE7A6"))
                hand_x, hand_y = x + side * (radius + 10), y - 20 - chance.uniform(0, 26)
                arm = f"M{x + side * radius * 1.5:.0f} {y + radius * 2.4:.0f}L{hand_x:.0f} {hand_y + 16:.0f}"
                people += path(arm, stroke=colour, width=7 + row * 3)
                stick = f"M{hand_x:.0f} {hand_y + 8:.0f}l{chance.uniform(-7, 7):.0f} -26"
                lights += glow(hand_x, hand_y - 6, 24, light, 0.75)
                lights += path(stick, stroke="#fff", width=5)
                lights += path(f"M{hand_x:.0f} {hand_y + 14:.0f}v0", stroke=colour, width=11)
            people += person_from_behind(x, y, radius, height, colour, rim)
            x += radius * 2.3 + chance.uniform(0, 16)
        drawn += lights + people
    return drawn


def person_from_behind(x, y, radius, height, colour, rim):
    """radius = that of the head, whose middle is at x, y; rim = the stage's light on the hair."""
    shoulders = (
        f"M{x - radius * 0.4:.0f} {y + radius * 0.8:.0f}"
        f"C{x - radius * 1.4:.0f} {y + radius * 1.5:.0f} {x - radius * 2:.0f} {y + radius * 1.8:.0f} "
        f"{x - radius * 2.1:.0f} {height + 6:g}H{x + radius * 2.1:.0f}"
        f"C{x + radius * 2:.0f} {y + radius * 1.8:.0f} {x + radius * 1.4:.0f} {y + radius * 1.5:.0f} "
        f"{x + radius * 0.4:.0f} {y + radius * 0.8:.0f}Z"
    )
    hair = (
        f"M{x - radius * 0.9:.1f} {y - radius * 0.3:.1f}"
        f"C{x - radius * 0.7:.1f} {y - radius * 1.3:.1f} {x + radius * 0.7:.1f} {y - radius * 1.3:.1f} "
        f"{x + radius * 0.9:.1f} {y - radius * 0.3:.1f}"
    )
    head = ellipse(x, y, radius * 0.92, radius * 1.08, colour)
    return head + path(shoulders, colour) + path(hair, stroke=rim, width=1.5, opacity=0.7)
