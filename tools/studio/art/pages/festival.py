"""Lantern Festival: the river at night, with Hanselka and her lantern."""

import math
import random

from figure.portrait import Portrait
from kit import rectangle
from pages.files import svg
from pages.pictures import image, person
from pages.shapes import GOLD, INK, blurred_light, ellipse, glow, linear, path, placed, radial
from pen import mix, smooth, xy


class Bearer(Portrait):
    """Carries a big paper lantern in place of the small one."""

    def thing(self, kind):
        if kind != "lamp":
            return super().thing(kind)
        return (
            path("M-4 -176H4V60H-4Z", "#6A3420")
            + path("M0 -174C16 -186 40 -186 52 -172", stroke="#6A3420", width=7)
            + path("M52 -172V-158", stroke="#FFE9B0", width=2.6)
            + placed(52, -94, 1, lantern(62))
        )


def lantern(radius, halo=2.9):
    """Round, of paper, with light from inside."""
    drawn = glow(0, 0, radius * halo, "#FF9A3D", 0.62) + path(
        f"M{-radius * 0.42:g} {-radius:g}H{radius * 0.42:g}"
        f"C{radius * 1.14:g} {-radius * 0.62:g} {radius * 1.14:g} {radius * 0.62:g} {radius * 0.42:g} {radius:g}"
        f"H{-radius * 0.42:g}"
        f"C{-radius * 1.14:g} {radius * 0.62:g} {-radius * 1.14:g} {-radius * 0.62:g} {-radius * 0.42:g} {-radius:g}Z",
        radial((0, "#FFFBE0"), (0.35, "#FFE08A"), (0.72, "#FF9A44"), (1, "#E8502E"), cy=0.58, r=0.6),
    )
    for i in (-2, -1, 0, 1, 2):
        end, bend = i * radius * 0.2, i * radius * 0.52
        drawn += path(
            f"M{end:g} {-radius:g}C{bend:g} {-radius * 0.5:g} {bend:g} {radius * 0.5:g} {end:g} {radius:g}",
            stroke="#B8401E",
            width=max(0.8, radius * 0.022),
            opacity=0.5,
        )
    for y in (-0.5, 0, 0.5):
        reach = radius * (0.97 if y == 0 else 0.86)
        drawn += path(
            f"M{-reach:g} {radius * y:g}Q0 {radius * (y + 0.13):g} {reach:g} {radius * y:g}",
            stroke="#FFF3C0",
            width=max(0.6, radius * 0.016),
            opacity=0.5,
        )
    drawn += rectangle(-radius * 0.48, -radius * 1.12, radius * 0.96, radius * 0.2, radius * 0.05, "#3A1420")
    drawn += rectangle(-radius * 0.48, radius * 0.93, radius * 0.96, radius * 0.18, radius * 0.05, "#3A1420")
    drawn += path(f"M0 {radius * 1.1:g}V{radius * 1.5:g}", stroke=GOLD, width=radius * 0.07)
    tassel = (
        f"M{-radius * 0.03:g} {radius * 1.5:g}l{-radius * 0.08:g} {radius * 0.28:g}"
        f"M0 {radius * 1.5:g}V{radius * 1.82:g}M{radius * 0.03:g} {radius * 1.5:g}l{radius * 0.08:g} {radius * 0.28:g}"
    )
    return drawn + path(tassel, stroke="#FF6A3D", width=radius * 0.045)


def float_lamp(x, y, size, chance):
    """A paper lantern that drifts on the water, with its light below it."""
    colour = chance.choice(("#FF9A3D", "#FFB84A", "#FF7A5A"))
    turn = chance.uniform(-3, 3)
    paper = linear((0, "#FFF6CC"), (0.55, "#FFD070"), (1, colour))
    drawn = glow(x, y - 10 * size, 62 * size, colour, 0.62)
    drawn += ellipse(x, y + 9 * size, 40 * size, 7 * size, linear((0, "#FFE9A0", 0.75), (1, colour, 0)))
    for i in range(5):
        width = (26 - i * 4.2) * size * chance.uniform(0.7, 1.1)
        left = x - width / 2 + chance.uniform(-3, 3) * size
        faint = f'opacity="{0.75 - i * 0.14:.2f}"'
        drawn += rectangle(left, y + (12 + i * 7.5) * size, width, 2.6 * size, 1.3 * size, "#FFD68A", faint)
    lamp = (
        path("M-17 -31L17 -31L14.500 4L-14.500 4Z", paper)
        + path("M17 -31L21 -27L17.500 2L14.500 4Z", "#E8702E")
        + path("M-17 -31L-12 -35.500L22 -35.500L21 -27L17 -31Z", "#FFFBE6")
        + path("M-6 -31L-5 4M6 -31L5 4M-16 -14L16 -14", stroke="#C8502A", width=1.1, opacity=0.45)
        + path("M-21 3H21L17 10H-17Z", "#4A1C2E")
        + path("M-21 3H21", stroke="#FFB86A", width=1.4)
    )
    return drawn + placed(round(x, 1), round(y, 1), round(size, 2), lamp, round(turn, 1))


class River:
    """The river at night; bank = how far down the far bank lies, as a share of the height."""

    def __init__(self, width, height, bank, seed):
        self.width, self.height = width, height
        self.bank_share, self.bank = bank, height * bank
        self.unit = max(width / 1136, height / 640)
        self.middle = width * 0.56  # of the light on the far bank
        self.seed = seed
        self.chance = random.Random(seed)

    def sky(self):
        width, height, share, chance = self.width, self.height, self.bank_share, self.chance
        dusk = (0, "#0D0A2C"), (share * 0.45, "#2A1652"), (share * 0.82, "#8A2F5A"), (share, "#FF8A4A"), (1, "#FF8A4A")
        drawn = rectangle(0, 0, width, height, 0, linear(*dusk))
        for _ in range(70):
            drawn += (
                f'<circle cx="{chance.uniform(0, width):.0f}" cy="{chance.uniform(0, self.bank * 0.7):.0f}" '
                f'r="{chance.choice((0.7, 1, 1.5)) * self.unit**0.5:.1f}" fill="#fff" '
                f'opacity="{chance.uniform(0.3, 0.9):.1f}"/>'
            )
        return drawn + glow(self.middle, self.bank, width * 0.5, "#FFC070", 0.75, height * 0.3)

    def hills(self):
        width, bank = self.width, self.bank
        drawn = ""
        for i, (rise, colour) in enumerate(((0.17, "#6A2A62"), (0.10, "#4A1C52"))):
            ridge = [
                (x, bank - self.height * rise * (0.55 + 0.45 * math.sin(x / width * 7 + i * 2.1 + self.seed)))
                for x in range(-20, int(width) + 80, max(24, int(width / 12)))
            ]
            drawn += path(
                f"M-20 {bank + 4:g}L{xy(ridge[0])}{smooth(ridge)}L{width + 60:g} {bank + 4:g}Z",
                linear((0, colour), (1, mix(colour, "#E8643A", 0.45))),
            )
        return drawn

    def town(self):
        """Houses on the far bank, with lit windows; they are lower where the bridge is."""
        bank, unit, chance = self.bank, self.unit, self.chance
        drawn = ""
        x = -10 * unit
        while x < self.width + 10:
            wide = chance.uniform(26, 54) * unit
            away = abs(x + wide / 2 - self.middle) / self.width
            high = chance.uniform(26, 58) * unit * (0.35 + 1.5 * min(0.6, away))
            wall = mix("#2A1040", "#5A2050", chance.random() * 0.6)
            drawn += path(
                f"M{x:.1f} {bank + 2:.1f}V{bank - high:.1f}L{x + wide / 2:.1f} {bank - high - 11 * unit:.1f}"
                f"L{x + wide:.1f} {bank - high:.1f}V{bank + 2:.1f}Z",
                wall,
            )
            for y in range(int(bank - high + 7 * unit), int(bank - 5 * unit), max(7, int(11 * unit))):
                for i in range(int(wide / (10 * unit))):
                    if chance.random() < 0.62:
                        drawn += (
                            f'<rect x="{x + 5 * unit + i * 10 * unit:.1f}" y="{y}" width="{4 * unit:.1f}" '
                            f'height="{5.4 * unit:.1f}" fill="{chance.choice(("#FFD98A", "#FFB45A", "#FFE9B8"))}"/>'
                        )
            x += wide - 1
        return drawn

    def bridge(self):
        bank, unit, middle, half = self.bank, self.unit, self.middle, 150 * self.unit
        drawn = path(
            f"M{middle - half:g} {bank + 3:g}Q{middle:g} {bank - 62 * unit:g} {middle + half:g} {bank + 3:g}"
            f"L{middle + half * 0.82:g} {bank + 3:g}"
            f"Q{middle:g} {bank - 44 * unit:g} {middle - half * 0.82:g} {bank + 3:g}Z",
            "#3A1440",
        )
        rail = f"M{middle - half:g} {bank:g}Q{middle:g} {bank - 64 * unit:g} {middle + half:g} {bank:g}"
        drawn += path(rail, stroke="#FFD08A", width=2.4 * unit)
        for i in range(1, 10):
            way = i / 10
            y = bank - 64 * unit * 2 * way * (1 - way) - 5 * unit
            drawn += glow(middle - half + 2 * half * way, y, 9 * unit, "#FFE0A0", 0.9)
        return drawn

    def water(self):
        width, bank, unit, chance = self.width, self.bank, self.unit, self.chance
        depth = self.height - bank
        stops = (0, "#FF9A58"), (0.07, "#C84E52"), (0.28, "#6A2358"), (0.62, "#2A1248"), (1, "#0E0926")
        drawn = rectangle(0, bank, width, depth, 0, linear(*stops))
        for _ in range(60):
            y = bank + depth * chance.random() ** 1.5
            long = chance.uniform(20, 90) * unit * (0.4 + (y - bank) / depth)
            x, colour = chance.uniform(-20, width), chance.choice(("#FFC890", "#FF9A8A", "#B87AE8"))
            faint = f'opacity="{chance.uniform(0.12, 0.5):.2f}"'
            drawn += rectangle(x, y, long, 1.6 * unit**0.5, 0.8, colour, faint)
        return drawn

    def lamps(self, count, is_free):
        """Lanterns on the water, where is_free(x, y) leaves room for them."""
        bank, depth = self.bank, self.height - self.bank
        places = []
        for i in range(count):
            way = ((i + 0.5) / count) ** 1.25
            y = bank + 8 * self.unit + depth * 0.93 * way
            places.append((self.chance.uniform(0.02, 0.98) * self.width, y, (0.30 + 1.2 * way) * self.unit))
        return "".join(float_lamp(x, y, size, self.chance) for x, y, size in places if is_free(x, y))

    def strings(self):
        """Lanterns on two cords overhead."""
        width, height, unit = self.width, self.height, self.unit
        is_wide = width > height
        count = 7 if is_wide else 4
        drawn = ""
        for (x0, y0), (x1, y1) in (((-0.04, 0.02), (0.5, 0.0)), ((0.5, 0.0), (1.04, 0.03))):
            cord = [
                (
                    width * (x0 + (x1 - x0) * i / 24),
                    height * (y0 + (y1 - y0) * i / 24)
                    + math.sin(math.pi * i / 24) * height * 0.13 * (1 if is_wide else 0.7),
                )
                for i in range(25)
            ]
            drawn += path("M" + "L".join(xy(point) for point in cord), stroke="#2A1030", width=1.8 * unit)
            for i in range(count):
                x, y = cord[int((i + 0.5) * 24 / count)]
                radius = (12 + 4 * (i % 3)) * unit * (1 if is_wide else 1.25)
                drawn += placed(round(x, 1), round(y + radius * 1.2, 1), 1, lantern(round(radius, 1)))
        return drawn

    def sparks(self, face, size):
        """Warm specks in the air, but none on the face."""
        chance = random.Random(self.seed + 5)
        drawn = ""
        for _ in range(34):
            x, y = chance.uniform(0, self.width), chance.uniform(self.bank * 0.5, self.height)
            radius = chance.uniform(1.2, 3.6) * self.unit
            if math.hypot(x - face[0], y - face[1] - 20 * size) > 150 * size:
                drawn += ellipse(x, y, radius * 3, fill=radial((0, "#FFC94A", 0.7), (1, "#FF8A3D", 0)))
                drawn += ellipse(x, y, radius * 0.6, fill="#FFF3C4")
        return drawn


def festival(width, height, eyes, size, bank, seed, lamps, calm=0):
    """eyes = where Hanselka's are; calm = share of the width at the left that stays quiet for words."""
    river = River(width, height, bank, seed)
    near = river.bank + (height - river.bank) * 0.35
    quiet = river.bank + (height - river.bank) * 0.3

    def is_free(x, y):
        return not (y > near and abs(x - eyes[0]) < 215 * size or x < width * calm and y > quiet)

    bearer = person(
        "hanae",
        "lantern-road",
        *eyes,
        size,
        figure=Bearer,
        closed=0,
        mouth="smile",
        hand_moved=(6, -26),
        colours=("#C8282E", "#F0AE3E", "#FFE9B0"),
    )
    return (
        river.sky()
        + river.hills()
        + river.town()
        + river.bridge()
        + river.water()
        + river.lamps(lamps, is_free)
        + river.strings()
        + glow(eyes[0] + 150 * size, eyes[1] + 100 * size, 330 * size, "#FFB04A", 0.5)
        + bearer
        + river.sparks(eyes, size)
    )


def festival_far(width=2208, height=1216):
    """The same night out of focus, behind the event's page."""
    chance = random.Random(9)
    night = svg(1104, 608, festival(1104, 608, (872, 330), 0.66, 0.45, 11, 34))
    drawn = image(night, 0, 0, width, height, 620, 8, 82) + rectangle(0, 0, width, height, 0, INK, 'opacity=".18"')
    for _ in range(46):
        x = chance.uniform(0, width)
        y = chance.choice((chance.uniform(0.04, 0.3), chance.uniform(0.5, 0.98))) * height
        if abs(x - 1744) > 240:
            radius, colour = chance.uniform(18, 74), chance.choice(("#FFB04A", "#FFD98A", "#FF8A5A", "#FF9AB8"))
            drawn += blurred_light(x, y, radius, colour, chance.uniform(0.16, 0.42))
    return drawn
