"""Live theme cards: an artist in the light of a place, between the edges of a film."""

import random
import re

from artists.cast import file_name, members
from artists.wardrobe import dressed
from compact import COMMANDS, svg
from edge import outline
from figure.portrait import Portrait
from pen import CARD_H, CARD_W, COLOUR, brightness, channels, mix
from scenery.light import H, W, deeper
from scenery.places import Place


# theme: group, clothes, light from the left and from the right, tint of all that is lit, colour of the shade
LIVE = {
    "northern-stage": ("aurora", "first-light", "#4BE3C0", "#7FE6FF", "#E2FFF4", "#2A2F86"),
    "drifting-ice": ("aurora", "snowfield-radio", "#FF9AD0", "#B06BFF", "#FFE0F4", "#3A2A96"),
    "nine-lights": ("aurora", "midnight-parade", "#35D0FF", "#BFF0FF", "#D8F2FF", "#0E2A7A"),
    "neon-rain": ("orchard", "street-bloom", "#FF4F9A", "#35D0FF", "#FFD6F0", "#3A1470"),
    "rooftop-picnic": ("orchard", "juice-bar", "#FFE27A", "#FF7AA8", "#FFF0D0", "#7A2A6A"),
    "curtain-rise": ("velvet", "static-hearts", "#FFC8A8", "#FF5D7D", "#FFEADC", "#4A0A26"),
    "between-channels": ("velvet", "stage-door", "#6FA8FF", "#FF5D7D", "#DCE6FF", "#2A1E6A"),
    "letters-in-flight": ("comet", "paper-wings", "#FFD8A0", "#FF9A7A", "#FFF0DC", "#5A4AB8"),
    "desk-lamp-sky": ("comet", "map-makers", "#FFD08A", "#5C8BFF", "#FFEBC8", "#1F2F96"),
    "floating-lights": ("lantern", "lantern-road", "#FFC94A", "#FF7A4A", "#FFE9C0", "#4A1A4A"),
    "thirteen-bridges": ("lantern", "river-market", "#FFE0A0", "#3FD0C0", "#FFF4E0", "#2C2C70"),
    "midnight-sparks": ("lantern", "embers-and-silk", "#FF8A3A", "#FFD08A", "#FFE0C0", "#3A102A"),
}


# what the artists of a live theme do, one after the other
SING, HIGH, CALL = (
    dict(prop="mic", mouth="sing", closed=2),
    dict(prop="mic", mouth="sing"),
    dict(prop="mic", mouth="open"),
)


def hand(kind, mouth="smile", **more):
    return dict(pose=kind, mouth=mouth, hand_moved=(-24 if kind == "lamp" else -14, 0), **more)


ACTS = {
    "northern-stage": (
        SING,
        hand("wave", "open"),
        HIGH,
        hand("point", "open", prop="headset"),
        hand("heart"),
        CALL,
        hand("ear", "soft", closed=1),
    ),
    "drifting-ice": (
        HIGH,
        SING,
        hand("peace", "grin"),
        CALL,
        hand("ear", "soft", closed=1),
        hand("wave", "grin"),
        SING,
    ),
    "nine-lights": (
        hand("point", "open", prop="headset"),
        HIGH,
        SING,
        hand("salute", "soft"),
        CALL,
        hand("point", "smile"),
        HIGH,
    ),
    "neon-rain": (
        HIGH,
        dict(prop="guitar", mouth="grin", hand=-1),
        hand("peace", "smile", wink=1),
        SING,
        hand("heart", "grin"),
    ),
    "rooftop-picnic": (
        hand("glass", "grin"),
        hand("fruit", "smile"),
        SING,
        hand("glass", "open"),
        hand("peace", "smile", closed=1),
    ),
    "curtain-rise": (dict(mouth="cool"), hand("point", "smirk"), dict(prop="mic", mouth="soft"), hand("heart", "soft")),
    "between-channels": (
        hand("aim", "smirk", wink=1),
        dict(prop="guitar", mouth="smirk", wink=-1, hand=-1),
        dict(prop="mic", mouth="grin", wink=1),
        hand("point", "smile", wink=-1),
    ),
    "letters-in-flight": (hand("letter", "smile"), SING, hand("letter", "open")),
    "desk-lamp-sky": (hand("pen", "grin"), hand("heart", "open"), hand("map", "soft")),
    "floating-lights": (
        hand("lamp", "soft", closed=2),
        hand("lamp", "smile"),
        HIGH,
        hand("lamp", "soft"),
        SING,
        dict(mouth="smile"),
    ),
    "thirteen-bridges": (
        HIGH,
        hand("wave", "open"),
        hand("ear", "soft", closed=1),
        CALL,
        SING,
        hand("point", "open", prop="headset"),
    ),
    "midnight-sparks": (hand("point", "grin"), SING, hand("peace", "open"), CALL, hand("heart", "smile"), HIGH),
}


def lit(tint, shade):
    """Colours as they look under coloured light: bright ones take the tint, dark ones sink into the shade."""
    tints = [part / 255 for part in channels(tint)]

    def change(match):
        parts = channels(match[0])
        light = brightness(match[0])
        parts = [part * (0.45 + 0.55 * share) for part, share in zip(parts, tints)]
        sunk = 0.24 * (1 - light) ** 1.5
        return "#%02X%02X%02X" % tuple(
            min(255, round(part + (dark - part) * sunk)) for part, dark in zip(parts, channels(shade))
        )

    return change


class Live:
    """One artist in one live theme: the figure, its edge, and the light around it."""

    def __init__(self, name, **over):
        self.theme = next(element for element in LIVE if name.startswith(element + "-"))
        self.who = name[len(self.theme) + 1 :]
        self.group, wear, self.left, self.right, self.tint, self.shade = LIVE[self.theme]
        cast = members(self.group)
        self.number = [file_name(look) for look in cast].index(self.who)
        look = dressed(cast[self.number], wear)
        for word in ("pose", "prop", "closed", "wink", "hand", "hand_moved", "breath"):
            look.pop(word, None)
        if look.get("glasses") == "dark":
            look.pop("glasses")
        act = ACTS[self.theme]
        look.update(act[self.number % len(act)])
        look.setdefault("hand", 1 if look.get("turn", 0) > 0 else -1)
        look.update(over)
        look.update(
            id="v" + self.who[:4], who=look["who"], rim=(self.left, self.right), breath=self.theme == "northern-stage"
        )
        portrait = Portrait(look).draw(False)
        change = lit(self.tint, self.shade)
        self.definitions = [COLOUR.sub(change, element) for element in portrait.definitions]
        lit_up = lambda parts: COLOUR.sub(change, "".join(parts))
        hands = {i for part in portrait.arms for i in part}
        self.figure = lit_up(element for i, element in enumerate(portrait.elements) if i not in hands)
        self.arms = lit_up([portrait.elements[0], *(portrait.elements[i] for i in sorted(hands)), "</g>"])
        look["breath"] = 0
        bare = Portrait(look).draw(False) if self.theme == "northern-stage" else portrait
        self.edge = outline(
            '<svg xmlns="http://www.w3.org/2000/svg" stroke-linecap="round" stroke-linejoin="round" '
            f'width="452" height="636"><defs>{"".join(bare.definitions)}</defs>{"".join(bare.elements)}</svg>',
            0.8,
        )

    def halo(self, strength=1):
        """Light that comes round the figure from behind."""
        return "".join(
            f'<path d="{self.edge}" stroke="{self.left if width > 30 else self.right}" stroke-width="{width}" '
            f'opacity="{opacity * strength:.3f}"/>'
            for width, opacity in (
                (76, 0.016),
                (67, 0.018),
                (58, 0.02),
                (50, 0.022),
                (42, 0.025),
                (35, 0.028),
                (28, 0.03),
                (21, 0.034),
                (15, 0.04),
                (9, 0.055),
                (4, 0.1),
            )
        )

    def person(self):
        """The figure with a warm and a cold side and a dark foot; hands speak, so they stay in the light."""
        gradient = (
            '<linearGradient id="%s" x1="%g" y1="%g" x2="%g" y2="%g" gradientUnits="userSpaceOnUse">%s</linearGradient>'
        )
        stop = '<stop offset="%g" stop-color="%s" stop-opacity="%g"/>'
        defs = "".join(self.definitions) + f'<clipPath id="EDGE"><path d="{self.edge}"/></clipPath>'
        defs += gradient % (
            "SIDE",
            70,
            0,
            392,
            90,
            stop % (0, self.left, 0.46)
            + stop % (0.30, self.left, 0.0)
            + stop % (0.66, self.shade, 0)
            + stop % (1, self.shade, 0.5),
        ) + gradient % ("FOOT", 0, 440, 0, 636, stop % (0, self.shade, 0) + stop % (1, deeper(self.shade, 0.25), 0.52))
        return (
            defs,
            self.figure
            + '<g clip-path="url(#EDGE)"><rect width="452" height="636" fill="url(#SIDE)"/></g>'
            + self.arms
            + '<rect y="380" width="452" height="256" fill="url(#FOOT)" clip-path="url(#EDGE)"/>',
        )


def near(place, x0, x1):
    """The parts of a place that can be seen between x0 and x1."""
    fixed = {
        match[1] for element in place.definitions for match in re.finditer(r'id="(\w+)"[^>]*userSpaceOnUse', element)
    }
    out = []
    depth = 0
    for element in place.elements:
        depth += element.startswith("<g") - element.startswith("</g")
        match = re.match(r'<path d="([^"]+)"', element)
        if depth or not match or "transform" in element:
            out.append(element)
            continue
        reach = float((re.search(r'stroke-width="([\d.]+)"', element) or (0, 0))[1]) / 2 + 1
        parts = re.findall(r"M[^M]+", match[1])
        keep = [part for part in parts if seen(part, x0 - reach, x1 + reach)]
        if not keep:
            continue
        free = len(parts) > 1 and all(name in fixed for name in re.findall(r"url\(#(\w+)", element))
        out.append(element.replace(match[1], "".join(keep)) if free else element)
    return "".join(out)


def seen(path, x0, x1):
    parts = COMMANDS.findall(path)
    i = 0
    x = 0
    all_x = []
    command = "M"
    while i < len(parts):
        if parts[i].isalpha():
            command = parts[i]
            i += 1
        if command in "zZ":
            continue
        count = dict(M=2, L=2, H=1, V=1, C=6, S=4, Q=4, T=2)[command.upper()]
        numbers = [float(number) for number in parts[i : i + count]]
        i += count
        if command in "vV":
            continue
        numbers = [number + (x if command.islower() else 0) for number in numbers[::2]]
        all_x += numbers
        x = numbers[-1]
    return max(all_x) >= x0 and min(all_x) <= x1


def film(colour):
    """The edges of a film strip, left and right, with light behind the holes."""
    parts = ""
    for side in (1, -1):
        at = lambda x: x if side > 0 else CARD_W - x
        parts += (
            f'<path d="M{at(0):g} 0H{at(31):g}V636H{at(0):g}Z" fill="{mix("#0A0716", colour, 0.06)}" opacity=".94"/>'
            + f'<path d="M{at(15):g} 7V636" stroke="{mix(colour, "#FFFFFF", 0.25)}" stroke-width="12" '
            'stroke-dasharray="7 24.6" opacity=".9"/>'
            f'<path d="M{at(15):g} 7V636" stroke="#FFFFFF" stroke-width="5" stroke-dasharray="7 24.6" '
            'opacity=".75"/>'
        )
        parts += (
            f'<path d="M{at(32):g} 0V636" stroke="{mix(colour, "#FFFFFF", 0.4)}" stroke-width="2.4" '
            f'opacity=".9"/><path d="M{at(35):g} 0V636" stroke="{colour}" stroke-width="9" opacity=".22"/>'
        )
        parts += (
            "<path "
            f'd="{"".join(f"M{at(2.5) if side > 0 else at(8.5):g} {y}l6 4l-6 4z" for y in range(108, 636, 158))}" '
            f'fill="{colour}" opacity=".8"/>'
        )
    return parts


def live(name, **over):
    artist = Live(name, **over)
    place = Place(artist.theme, artist.group)
    defs, person = artist.person()
    flip = artist.number % 2
    x0 = (
        682 if artist.theme == "curtain-rise" else (682, 2, 594, 90)[(artist.number + artist.number // 4) % 4]
    )  # another corner of the place for each, every second one mirrored
    back = '<g transform="translate(%g -2)%s">%s</g>' % (
        (452 + x0, " scale(-1 1)", near(place, x0, x0 + 452)) if flip else (-x0, "", near(place, x0, x0 + 452))
    )
    chance = random.Random(name)
    dots = "".join(
        f"M{int(chance.choice((chance.uniform(44, 120), chance.uniform(332, 408))))} {int(chance.uniform(300, 620))}h0"
        for i in range(12)
    )
    front = (
        f'<path d="{dots}" stroke="{artist.left}" stroke-width="12" opacity=".2"/>'
        f'<path d="{dots}" stroke="#FFFFFF" stroke-width="4" opacity=".85"/>'
    )
    return svg(
        CARD_W, CARD_H, "".join(place.definitions) + defs, back + artist.halo() + person + front + film(artist.left)
    )


def live_cut(name, **over):
    defs, person = Live(name, **over).person()
    return svg(CARD_W, CARD_H, defs, person)


def live_wide(name, **over):
    artist = Live(name, **over)
    place = Place(artist.theme, artist.group)
    defs, person = artist.person()
    place.quiet(0.66, 0.08, deeper(artist.shade, 0.3))
    place.vignette(0.34)
    return svg(
        W,
        H,
        "".join(place.definitions) + defs,
        "".join(place.elements) + f'<g transform="translate(690 4)">{artist.halo(1.1) + person}</g>',
    )


def live_scene(theme):
    return Place(theme, LIVE[theme][0]).svg()
