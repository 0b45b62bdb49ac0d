#!/usr/bin/python3
"""Draws the artists in the clothes of every theme, the homes of the groups and the jackets of the songs.

./make_artists.py                             all of them, and overviews to look at (build/sheets)
./make_artists.py vessaly stage.png           one artist, as on the own picture,
./make_artists.py vessaly first-light front=curly back=afro stage.png
                                              or in a theme, with other words of artists/look.py
./make_artists.py vessaly 'front=?' hair.png  with everything that a word can be
Needs librsvg2-bin.
"""

import os
import re
import subprocess
import sys

sys.dont_write_bytecode = True
from artists.cast import ARTIST, CAST, file_name, members
from artists.groups import GROUP
from artists.wardrobe import THEMES, dressed
from compact import packed
from figure.portrait import Portrait
from figure.poses import HELD, RAISED
from folders import ART, SHEETS
from pen import CARD_H, CARD_W
from scenery.homes import Home
from scenery.jackets import SONGS, Jacket

NIGHT, TEXT, MUTED = "#14122B", "#F5F3FF", "#A9A5D6"


def pictures():
    """Every picture of the game as (file name, SVG)."""
    for group, themes in THEMES.items():
        for artist in members(group):
            for theme in themes:
                yield f"{group}-{file_name(artist)}-{theme}", Portrait(dressed(artist, theme)).draw().svg()
        yield f"{group}-backdrop", Home(group).svg()
    for song in SONGS:
        yield f"jacket-{song[0]}", Jacket(song).svg()


# ---------------------------------------------------------------- overviews
def overview(width, height, parts):
    return (
        '<svg xmlns="http://www.w3.org/2000/svg" stroke-linecap="round" stroke-linejoin="round" '
        f'width="{width}" height="{int(height)}">'
        f'<rect width="100%" height="100%" fill="{NIGHT}"/>{"".join(parts)}</svg>'
    )


def sheet(name, width, height, parts):
    os.makedirs(SHEETS, exist_ok=True)
    save(overview(width, height, parts), os.path.join(SHEETS, name + ".png"))


def placed(drawing, x, y, width, size):
    """A drawing of this size, as wide as wanted."""
    height = width * size[1] / size[0]
    return (
        f'<defs>{"".join(drawing.definitions)}</defs>'
        f'<svg x="{x:g}" y="{y:g}" width="{width:g}" height="{height:g}" '
        f'viewBox="0 0 {size[0]} {size[1]}">{"".join(drawing.elements)}</svg>'
    )


def group_sheet(group, width=170):
    """All cards of a group: one artist a row, two in large groups."""
    artists, themes = members(group), THEMES[group]
    height = width * CARD_H / CARD_W
    columns = 2 if len(artists) > 5 else 1
    parts = []
    for i, artist in enumerate(artists):
        for j, theme in enumerate(themes):
            x = 10 + (i % columns * len(themes) + j) * (width + 8) + i % columns * 14
            portrait = Portrait(dict(dressed(artist, theme), id=f'{artist["id"]}{j}')).draw()
            parts.append(placed(portrait, x, 10 + i // columns * (height + 8), width, (CARD_W, CARD_H)))
    rows = -(-len(artists) // columns)
    sheet(
        f"artists-{group}",
        12 + columns * len(themes) * (width + 8) + (columns - 1) * 14,
        12 + rows * (height + 8),
        parts,
    )


def cast_sheet(columns=6, width=226, height=318, gap=20, faces=12):
    """The artists as on their own pictures, with their names, and some of them as round faces."""
    rows = -(-len(CAST) // columns)
    whole, high = columns * (width + gap) + gap, rows * (height + 34 + gap) + gap + 160
    parts = [
        '<defs><clipPath id="card"><rect width="452" height="636" rx="24"/></clipPath><clipPath id="face">'
        '<circle cx="226" cy="236" r="150"/></clipPath></defs>'
    ]
    for i, artist in enumerate(CAST):
        portrait = Portrait(artist).draw()
        x, y = gap + i % columns * (width + gap), gap + i // columns * (height + 34 + gap)
        parts.append(
            f'<defs>{"".join(portrait.definitions)}</defs>'
            f'<g transform="translate({x} {y}) scale({width / CARD_W:g})"><g clip-path="url(#card)">'
            f'<g id="P{artist["id"]}">{"".join(portrait.elements)}</g></g></g>'
            f'<text x="{x + 2}" y="{y + height + 21}" font-family="Sora SemiBold" font-size="14" '
            f'fill="{TEXT}">{artist["name"]}</text>'
            f'<text x="{x + width - 2}" y="{y + height + 20}" font-family="Sora Light" font-size="10" '
            f'fill="{MUTED}" text-anchor="end">{GROUP[artist["group"]]["name"]}</text>'
        )
    for i in range(faces):
        artist = CAST[i * len(CAST) // faces]
        x = gap + 60 + i * (whole - 2 * gap - 120) / (faces - 1)
        parts.append(
            f'<g transform="translate({x:.1f} {high - 90}) scale(.36) translate(-226 -236)">'
            f'<g clip-path="url(#face)"><use href="#P{artist["id"]}"/></g>'
            f'<circle cx="226" cy="236" r="153" fill="none" stroke="{GROUP[artist["group"]]["colour"]}" '
            'stroke-width="9"/></g>'
        )
    sheet("card-portraits", whole, high, parts)


def jacket_sheet(columns=7, width=200, gap=10):
    parts = [
        placed(Jacket(song), gap + i % columns * (width + gap), gap + i // columns * (width + gap), width, (400, 400))
        for i, song in enumerate(SONGS)
    ]
    rows = -(-len(SONGS) // columns)
    sheet("card-jackets", columns * (width + gap) + gap, rows * (width + gap) + gap, parts)


# ---------------------------------------------------------------- all of it, or one
def one(name, *words):
    """Draws one artist into the file that is named last."""
    *words, path = words
    if name not in ARTIST:
        sys.exit(f"There is no {name}, but: {', '.join(ARTIST)}")
    artist = ARTIST[name]
    theme = next((word for word in words if word in THEMES[artist["group"]]), None)
    look = dressed(artist, theme) if theme else dict(artist)
    for word in words:
        if word != theme:
            if "=" not in word:
                sys.exit(f"{word} is no theme of {artist['name']}, but: {', '.join(THEMES[artist['group']])}")
            key, value = word.split("=", 1)
            if value == "?":
                return choices(look, key, path)
            look[key] = float(value) if re.fullmatch(r"-?[\d.]+", value) else value
    save(packed(Portrait(look).draw().svg()), path)


def choices(look, key, path, columns=8, width=150):
    """The artist with everything that a word of the look can be, and its names."""
    family = dict(front="front_hair_", back="back_hair_", marks="mark_").get(key, key + "_")
    names = [name.removeprefix(family) for name in dir(Portrait) if name.startswith(family)]
    if key == "pose":
        names += [*RAISED, *HELD]
    if not names:
        sys.exit(f"What {key} can be stands in artists/look.py")
    parts, height = [], width * CARD_H / CARD_W
    for i, name in enumerate(names):
        x, y = 10 + i % columns * (width + 10), 10 + i // columns * (height + 30)
        portrait = Portrait({**look, key: name, "id": f"c{i}x", "who": look["id"]}).draw()
        parts.append(placed(portrait, x, y, width, (CARD_W, CARD_H)))
        parts.append(f'<text x="{x}" y="{y + height + 16}" font-size="14" fill="{TEXT}">{name}</text>')
    rows = -(-len(names) // columns)
    save(overview(10 + columns * (width + 10), 10 + rows * (height + 30), parts), path)


def save(svg, path):
    """As SVG or, by the name of the file, as PNG."""
    if path.endswith(".png"):
        subprocess.run(["rsvg-convert", "-o", path], input=svg.encode(), check=True)
    else:
        with open(path, "w", encoding="utf-8") as file:
            file.write(svg)


def main(words):
    if words:
        return one(*words)
    folder = os.path.join(ART, "artists")
    os.makedirs(folder, exist_ok=True)
    for name, svg in pictures():
        svg = packed(svg)
        if name.endswith("-backdrop"):  # it fills the window
            svg = svg.replace('width="1136" height="640"', 'width="1917" height="1080"', 1)
        save(svg, os.path.join(folder, name + ".svg"))
    for group in THEMES:
        group_sheet(group)
    cast_sheet()
    jacket_sheet()


if __name__ == "__main__":
    main(sys.argv[1:])
