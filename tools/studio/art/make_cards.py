#!/usr/bin/python3
"""Draws the pictures of cards, artists, songs and live themes, and writes recipes/cards.csv.

./make_cards.py                        everything
./make_cards.py live song              only these families
./make_cards.py --one live/drifting-ice-norriven mouth=grin > picture.svg
                                         one picture; the words change the artist (see artists/look.py)
./make_cards.py --one star/velvet-saffirene-static-hearts back=bob > picture.svg
                                         the S card and the R card of an artist in a theme
./make_cards.py --one live-scene/northern-stage > picture.svg
                                         the place of a live theme without people, undimmed (for films)
"""
import csv
import glob
import math
import os
import random
import re
import sys
from concurrent.futures import ProcessPoolExecutor

sys.dont_write_bytecode = True
import stars
from artists.cast import ARTIST
from artists.groups import EMBLEM, GROUP
from autographs import sign
from card_frames import CardFrame
from compact import svg
from edge import outline
from figure.portrait import Portrait
from folders import DRAWINGS, RECIPES, TABLES
from live_cards import film, live, live_cut, live_scene, live_wide
from pen import CARD_H, CARD_W, lighter, mix, star
from scenery.homes import Home
from scenery.jackets import SONGS
from scenery.light import NIGHT, deeper
from scenery.places import Place
from scenery.scenery import Scenery


# ---------------------------------------------------------------- places without anybody
SONG = {"quiet": "quiet-festival"}


def song(name):
    return Place(SONG.get(name, name), next(entry[2] for entry in SONGS if entry[0] == name)).svg()


def backdrop(name):
    return Place(name, "aurora").svg()


def hidden(group):
    return Place("hidden-" + group, group).svg()


def collection(group):
    """The home of a group: its mark large at the right, night at the left, where the text stands."""
    home = Home(group)
    colours = GROUP[group]
    light = lighter(colours["colour"], 0.35)
    ink = deeper(colours["skies"][0][0], 0.45)
    mark = EMBLEM[group]
    body = (
        f'<g transform="scale(.5634)">{"".join(home.elements)}</g>'
        '<rect width="640" height="361" '
        f'fill="{home.linear([(0, ink, 0.96), (0.42, ink, 0.82), (0.74, ink, 0.28), (1, ink, 0.38)], 0, 0, 1, 0)}"/>'
    )
    body += (
        '<g transform="translate(492 178)"><circle r="150" '
        f'fill="{home.radial([(0, colours["colour"], 0.5), (1, colours["colour"], 0)])}"/>'
        f'<circle r="108" fill="{ink}" opacity=".62"/><circle r="108" stroke="{light}" stroke-width="3"/>'
        f'<circle r="118" stroke="{light}" stroke-width="1.2" opacity=".6"/>'
        f'<g transform="scale(3.5)" opacity=".25">{mark.replace("currentColor", colours["second"])}</g>'
        f'<g transform="scale(3.3)">{mark.replace("currentColor", lighter(colours["colour"], 0.5))}</g></g>'
    )
    return svg(640, 360, "".join(home.definitions), body)


def ground(kind):
    """A place far out of focus: only its colours and lights are left."""
    group = GROUP.get(kind, GROUP["lantern"])
    sheet = Scenery("g" + kind, group["rim"])
    chance = sheet.random

    def sky(*colours):
        stops = [(i / (len(colours) - 1), colour) for i, colour in enumerate(colours)]
        sheet.add(f'<rect width="452" height="636" fill="{sheet.linear(stops)}"/>')

    def soft(path, colour, width, opacity):  # a line without edges
        for share in (1, 0.8, 0.62, 0.46, 0.32, 0.2):
            sheet.path(path, stroke=colour, width=round(width * share), opacity=opacity)

    def spots(count, colours, least, most, opacity, box=(0, 0, 452, 636)):
        for i in range(count):
            x, y, size = chance.uniform(box[0], box[2]), chance.uniform(box[1], box[3]), chance.uniform(least, most)
            colour = colours[i % len(colours)]
            sheet.ellipse(
                x, y, size, fill=sheet.radial([(0, colour, opacity), (0.8, colour, opacity * 0.8), (1, colour, 0)])
            )

    if kind == "aurora":
        sky("#0A1242", "#1F3A96", "#2F86B8", "#A8DCEC")
        for y, colour in ((150, "#8C6BFF"), (260, "#4BE3C0"), (360, "#35D0FF")):
            soft(
                f"M-60 {y}C80 {y - 70} 160 {y + 60} 260 {y}S420 {y - 70} 520 {y}",
                colour,
                150,
                0.09,
            )
        spots(9, ("#FFFFFF",), 12, 22, 0.5, (20, 20, 430, 170))
        soft("M-60 600H520", "#FFFFFF", 150, 0.1)
    if kind == "orchard":
        sky("#2A1050", "#8A1F82", "#F0569A", "#FFA08A")
        soft("M226 70C350 70 380 170 380 226S330 380 226 380S72 320 72 226S110 70 226 70", "#FF8AC0", 74, 0.12)
        spots(26, ("#C6F24A", "#FFD84A", "#FF8AC0", "#FFFFFF"), 10, 30, 0.5, (0, 380, 452, 620))
        spots(9, ("#FFE9A0",), 12, 20, 0.6, (0, 10, 452, 90))
    if kind == "velvet":
        sky("#1A0614", "#7A1434", "#C83A56")
        for x in range(-10, 470, 62):
            soft(f"M{x} -60C{x + 20} 200 {x - 14} 420 {x + 6} 700", NIGHT, 40, 0.08)
            soft(f"M{x + 30} -60C{x + 50} 200 {x + 16} 420 {x + 36} 700", "#FF8A96", 30, 0.06)
        sheet.ellipse(226, 230, 210, 330, sheet.radial([(0, "#FFE0E4", 0.62), (1, "#FFB0BC", 0)]))
    if kind == "comet":
        sky("#1F2F8A", "#5A78E8", "#FFB898", "#FFE6C8")
        spots(11, ("#FFFFFF", "#E8EEFF", "#FFE3D0"), 50, 96, 0.5, (0, 60, 452, 420))
        soft("M500 20L230 190", "#FFE9C4", 60, 0.14)
        soft("M-60 560C80 500 200 600 300 540S430 520 520 560", "#FF9A6A", 130, 0.13)
        soft("M-60 650C80 590 260 660 520 620", "#3F5AD0", 130, 0.16)
    if kind == "lantern":
        sky("#160E38", "#5A2052", "#C8543E", "#FFB070")
        for x, y, size in (
            (50, 110, 34),
            (150, 60, 24),
            (250, 110, 28),
            (350, 54, 26),
            (420, 130, 36),
            (30, 290, 24),
            (424, 300, 26),
            (90, 420, 22),
            (366, 430, 24),
            (40, 560, 32),
            (180, 540, 22),
            (300, 570, 26),
            (420, 560, 34),
        ):
            sheet.ellipse(
                x,
                y,
                size * 2.6,
                fill=sheet.radial(
                    [(0, "#FFE0A0", 0.95), (0.32, "#FFB84A", 0.7), (0.42, "#FF8A3A", 0.3), (1, "#FF7A2E", 0)]
                ),
            )
    if kind == "rehearsal":
        sky("#8A90D0", "#C8D0F4", "#A8A0D8")
        for x in (20, 150, 290, 420):
            soft(f"M{x + 60} -40L{x} 420", "#FFFFFF", 56, 0.08)
        soft("M-60 330H520", "#C89A6A", 26, 0.2)
        sheet.add(f'<rect y="424" width="452" height="212" fill="{sheet.linear([(0, "#D8A070"), (1, "#7A4A4A")])}"/>')
        for x in range(-150, 640, 76):
            soft(f"M{int(226 + (x - 226) * 0.5)} 424L{x} 660", "#5A3040", 9, 0.05)
        soft("M-60 424H520", "#F0D0B0", 30, 0.12)
        sheet.ellipse(226, 520, 190, 50, sheet.radial([(0, "#FFF0DC", 0.6), (1, "#FFF0DC", 0)]))
        spots(6, ("#FFFFFF",), 16, 30, 0.5, (30, 20, 420, 120))
    if kind == "limited":
        sky("#060A2E", "#14206A", "#2A2A86", "#0E1248")
        sheet.ellipse(226, 240, 260, 320, sheet.radial([(0, "#6A7AE8", 0.5), (1, "#6A7AE8", 0)]))
        soft("M-60 560C120 470 300 560 520 380", "#FFC94A", 120, 0.05)
        soft("M-60 130C120 60 330 140 520 20", "#FFC94A", 90, 0.04)
        spots(20, ("#FFC94A", "#FFE9A0"), 8, 26, 0.34)
        sheet.spray(170, 2.2, "#FFE9A0", 0.75, (0, 0, 452, 636))
        sheet.spray(50, 4, "#FFD36A", 0.8, (0, 0, 452, 636))
        for i in range(12):
            sheet.path(
                star(chance.uniform(16, 436), chance.uniform(16, 620), chance.uniform(7, 15), 1.6, 4), "#FFF6D8", 0.95
            )
    return svg(CARD_W, CARD_H, "".join(sheet.definitions), "".join(sheet.elements))


# ---------------------------------------------------------------- frames and light over cards
def frame(name):
    sheet = CardFrame(name).draw()
    return svg(sheet.width, sheet.height, "".join(sheet.definitions), "".join(sheet.elements))


def glow(name):
    """Gold dust on its way up: an eighth of the way from grain to grain a picture, so that 8 runs into 1."""
    chance = random.Random(7)
    step, part = 70, (int(name) - 1) / 8
    big, small, far = "", "", ""
    glints = []
    for i in range(46):
        side, x0, sway, y0, size = (
            chance.choice((-1, 1)),
            abs(chance.gauss(0, 15)) + 5,
            chance.uniform(2, 7),
            chance.uniform(0, step),
            chance.random(),
        )
        twist = chance.uniform(0, 6.28)
        for j in range(-1, 6):
            y = y0 + (j - part) * step
            x = x0 + sway * math.sin(2 * math.pi * y / step + twist)
            fade = min(1, (350 - y) / 70, (y + 10) / 90)
            if j < 5 and i % 3 == 0 and size > 0.55 and fade > 0.3:
                glints.append((129 + side * (129 - x), y, (3 + 6 * size) * fade))
            if fade <= 0.12 or not -6 < y < 356:
                continue
            dot = f"M{129 + side * (129 - x):.1f} {y:.1f}h0"
            if size > 0.8:
                big += dot
            elif fade > 0.5:
                small += dot
            else:
                far += dot
    body = "".join(f'<rect x="{x}" width="42" height="350" fill="url(#{i})"/>' for x, i in ((0, "GL"), (216, "GR")))

    def gold(start, end):
        stops = (0, start), (1, end)
        return "".join(
            f'<stop offset="{at}" stop-color="#FFC94A" stop-opacity="{opacity:g}"/>' for at, opacity in stops
        )

    defs = (
        f'<linearGradient id="GL">{gold(0.30, 0)}</linearGradient><linearGradient id="GR">{gold(0, 0.30)}'
        "</linearGradient>"
    )
    body += (
        f'<path d="{big}" stroke="#FFB03A" stroke-width="11" opacity=".16"/>'
        f'<path d="{big + small}" stroke="#FFC94A" stroke-width="6.5" opacity=".28"/>'
        f'<path d="{big}" stroke="#FFE9A0" stroke-width="3.6"/>'
        f'<path d="{small}" stroke="#FFDF8A" stroke-width="2.2" opacity=".95"/>'
        f'<path d="{far}" stroke="#FFC94A" stroke-width="1.6" opacity=".6"/>'
    )
    body += f'<path d="{"".join(star(x, y, size, size * 0.18, 4) for x, y, size in glints)}" fill="#FFF8E0"/>'
    return svg(258, 350, defs, body)


# ---------------------------------------------------------------- empty places
def silhouette(who):
    look = dict(ARTIST[who])
    look.update(prop="", pose="", id="s" + who[:4], who=look["id"])
    portrait = Portrait(look).draw(False)
    return outline(
        '<svg xmlns="http://www.w3.org/2000/svg" stroke-linecap="round" stroke-linejoin="round" width="452" '
        f'height="636"><defs>{"".join(portrait.definitions)}</defs>{"".join(portrait.elements)}</svg>',
        1.1,
        1500,
    )


def seat(who):
    """Where the card of an artist will lie: dusk, a dashed edge, the mark of the group, a dark head."""
    group = ARTIST[who]["group"]
    colour = GROUP[group]["colour"]
    edge = silhouette(who)
    defs = (
        '<linearGradient id="BG" x2="0" y2="1"><stop offset="0" stop-color="#35306E"/>'
        '<stop offset="1" stop-color="#1A1838"/></linearGradient><linearGradient id="HE" x2="0" y2="1">'
        '<stop offset="0" stop-color="#1C1844"/><stop offset="1" stop-color="#110E2C"/></linearGradient>'
        '<clipPath id="CA"><rect x="6" y="6" width="440" height="624" rx="20"/></clipPath>'
    )
    body = (
        '<rect x="5" y="5" width="442" height="626" rx="22" fill="url(#BG)"/><g clip-path="url(#CA)">'
        f'<path d="{edge}" stroke="{colour}" stroke-width="16" opacity=".10"/>'
        f'<path d="{edge}" fill="url(#HE)"/><path d="{edge}" stroke="{mix("#5B56A8", colour, 0.25)}" '
        'stroke-width="3.4" opacity=".55"/></g>'
    )
    body += (
        '<g transform="translate(226 250) scale(5)" opacity=".25">%s</g>'
        '<rect x="5" y="5" width="442" height="626" rx="22" stroke="#6A64B8" stroke-width="5" '
        'stroke-dasharray="17 14"/>' % EMBLEM[group].replace("currentColor", lighter(colour, 0.3))
    )
    return svg(CARD_W, CARD_H, defs, body)


def live_seat(who):
    """A live theme card that is still to come: the film is dark."""
    group = ARTIST[who]["group"]
    colour = GROUP[group]["colour"]
    edge = silhouette(who)
    rim = mix("#5B56A8", colour, 0.3)
    defs = (
        '<linearGradient id="BG" x2="0" y2="1"><stop offset="0" stop-color="#141033"/>'
        '<stop offset=".6" stop-color="#2A2558"/><stop offset="1" stop-color="#120F2C"/></linearGradient>'
        f'<radialGradient id="LI"><stop offset="0" stop-color="{colour}" stop-opacity=".38"/>'
        f'<stop offset="1" stop-color="{colour}" stop-opacity="0"/></radialGradient>'
    )
    body = (
        '<rect width="452" height="636" fill="url(#BG)"/>'
        '<ellipse cx="226" cy="260" rx="240" ry="300" fill="url(#LI)"/>'
        f'<path d="{edge}" stroke="{colour}" stroke-width="22" opacity=".10"/>'
        f'<path d="{edge}" fill="#0E0B24"/><path d="{edge}" stroke="{rim}" stroke-width="3.4" opacity=".7"/>'
    )
    body += (
        '<circle cx="226" cy="474" r="50" fill="#0B0A1C" opacity=".8"/>'
        f'<circle cx="226" cy="474" r="50" stroke="{rim}" stroke-width="3"/>'
        '<path d="M210 468V456C210 434 242 434 242 456V468" stroke="#F5F3FF" stroke-width="7"/>'
        '<rect x="200" y="466" width="52" height="38" rx="8" fill="#F5F3FF"/>'
        '<path d="M226 481V490" stroke="#2A2558" stroke-width="7"/>'
    )
    return svg(CARD_W, CARD_H, defs, body + f'<g opacity=".55">{film(mix("#3A3670", colour, 0.22))}</g>')


# ---------------------------------------------------------------- marks
def emblem(name):
    if name != "skyglow":
        return svg(
            96,
            96,
            "",
            '<g transform="translate(48 48) '
            f'scale(2.2)">{EMBLEM[name].replace("currentColor", lighter(GROUP[name]["colour"], 0.18))}</g>',
        )
    defs = (
        '<linearGradient id="RI"><stop offset="0" stop-color="#4BE3C0"/><stop offset="1" stop-color="#C6F24A"/>'
        "</linearGradient>"
    )
    return svg(
        96,
        96,
        defs,
        '<circle cx="48" cy="48" r="45" stroke="url(#RI)" stroke-width="4"/>'
        '<path d="M55 16L41 80" stroke="url(#RI)" stroke-width="2.4" opacity=".6"/>'
        + "".join(
            f'<g transform="translate({x:g} {y:g}) '
            f'scale(.92)">{EMBLEM[group].replace("currentColor", lighter(GROUP[group]["colour"], 0.18))}</g>'
            for x, y, group in ((27, 46, "aurora"), (69, 49, "orchard"))
        ),
    )


# ---------------------------------------------------------------- all of it
def names():
    """Every name that the game's tables use, by family."""
    found = set()
    for path in glob.glob(os.path.join(TABLES, "*.csv")):
        found |= set(re.findall(r"media:generated/([\w/.-]+)", open(path, encoding="utf-8").read()))
    return sorted(found | {"star/" + name.partition("/")[2] for name in found if name.startswith("card-s/")})


def great_moments(name, **over):
    group, who, theme = name.split("-", 2)
    return stars.draw(ARTIST[who], theme, **over)


DRAW = {
    "star": great_moments,
    "live": live,
    "live-cut": live_cut,
    "live-wide": live_wide,
    "song": song,
    "backdrop": backdrop,
    "hidden": hidden,
    "collection": collection,
    "ground": ground,
    "frame": frame,
    "glow": glow,
    "emblem": emblem,
    "seat-large": seat,
    "live-seat-large": live_seat,
    "sign-large": sign,
    "live-scene": live_scene,
}


PHOTO, RIGHT = (
    "1 0 450 636",
    "453 0 450 636",
)  # a card picture in the shape of the small places; the second one in a drawing
RECIPE = {  # family: width, height, source, crop, mask; * = the rest of the name
    "face": (192, 192, "artists/*.svg", "80 90 292 292", "round"),
    "card-small": (184, 260, "artists/*.svg", PHOTO),
    "card-s": (452, 636, "drawings/star/*.svg", "0 0 452 636"),
    "card-s-small": (184, 260, "drawings/star/*.svg", PHOTO),
    "card-r": (452, 636, "drawings/star/*.svg", "452 0 452 636"),
    "card-r-small": (184, 260, "drawings/star/*.svg", RIGHT),
    "card-full": (700, 985, "artists/*.svg"),  # these three for a whole screen
    "card-s-full": (700, 985, "drawings/star/*.svg", "0 0 452 636"),
    "card-r-full": (700, 985, "drawings/star/*.svg", "452 0 452 636"),
    "emblem": (192, 192),
    "seat-large": (339, 477),
    "seat-small": (184, 260, "drawings/seat-large/*.svg", PHOTO),
    "collection": (960, 540),
    "ground": (452, 636),
    "glow": (258, 350),
    "frame": (216, 292),
    "song": (1704, 960),
    "hidden": (1917, 1080),
    "backdrop": (1917, 1080),
    "backdrop-small": (852, 480, "drawings/backdrop/*.svg"),
    "live": (740, 1041),
    "live-cut": (763, 1074),
    "live-wide": (1704, 960),
    "live-small": (276, 390, "drawings/live/*.svg", PHOTO),
    "live-seat-large": (452, 636),
    "live-seat-small": (184, 260, "drawings/live-seat-large/*.svg", PHOTO),
    "sign-large": (600, 240),
    "sign-small": (160, 64, "drawings/sign-large/*.svg"),
    "sign-button": (400, 128, "drawings/sign-large/*.svg", "0 12 300 96"),
}


def recipes():
    """One row for every picture: what to render, how large, and which part of it."""
    with open(os.path.join(TABLES, "LobbyBgData.csv"), encoding="utf-8") as file:
        home = {
            row["bgImageSmall"]
            .rpartition("/")[2]: re.sub(r"^media:(art/)?", "", row["bgImageLarge"])
            .replace("generated/", "drawings/")
            for row in csv.DictReader(file)
        }
    with open(os.path.join(RECIPES, "cards.csv"), "w", encoding="utf-8", newline="") as file:
        out = csv.writer(file, lineterminator="\n")
        out.writerow("name width height source crop mask".split())
        for name in names():
            family, _, rest = name.partition("/")
            if family not in RECIPE or not rest:
                continue
            width, height, source, crop, mask = (
                (*RECIPE[family], f"drawings/{family}/*.svg", "", "")[:5]
                if len(RECIPE[family]) == 2
                else (*RECIPE[family], "", "")[:5]
            )
            if name.endswith("-large") and family == "frame":
                width, height = 516, 700
            if family == "backdrop-small" and home[rest].endswith(".svg"):
                source = home[rest]
            out.writerow((name, width, height, source.replace("*", rest), crop, mask))


def draw(name, **over):
    family, _, rest = name.partition("/")
    return DRAW[family](rest, **over)


def write(name):
    path = os.path.join(DRAWINGS, name + ".svg")
    os.makedirs(os.path.dirname(path), exist_ok=True)
    with open(path, "w", encoding="utf-8") as file:
        file.write(draw(name))


def main(args):
    if args[:1] == ["--one"]:
        over = dict(word.split("=", 1) for word in args[2:])
        print(
            draw(
                args[1],
                **{key: float(value) if re.fullmatch(r"-?[\d.]+", value) else value for key, value in over.items()},
            )
        )
        return
    todo = [name for name in names() if name.partition("/")[0] in (args or DRAW) and name.partition("/")[0] in DRAW]
    with ProcessPoolExecutor() as pool:
        list(pool.map(write, todo))
    recipes()


if __name__ == "__main__":
    main(sys.argv[1:])
