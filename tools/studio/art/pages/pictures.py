"""People, cards and pictures that stand in other pictures."""

import base64
import io
import os
import re
import subprocess
from functools import lru_cache

import kit
from artists.cast import CAST
from artists.wardrobe import THEMES, dressed
from figure.portrait import Portrait
from folders import ART
from PIL import Image, ImageFilter
from pages.shapes import CYAN, INK, box, clip, ellipse, name_of

ARTISTS = {artist["id"]: artist for artist in CAST}


def person(who, theme, x, y, size, flip=1, figure=Portrait, **look):
    """An artist without backdrop; x, y = between the eyes; size 1 = that of a card; look = words of artists/look.py."""
    name = name_of("who", who, theme, sorted(look.items())).replace("-", "")
    if name not in kit.DEFINITIONS:
        drawn = figure({**dressed(who, theme), **look, "id": name + "x"}).draw(False)
        group = f'<g id="{name}" stroke-linecap="round" stroke-linejoin="round">{"".join(drawn.elements)}</g>'
        kit.define(name, "".join(drawn.definitions) + group)
    place = f"translate({x:g} {y:g}) scale({size * flip:g} {size:g}) translate(-226 -240)"
    return f'<use href="#{name}" transform="{place}"/>'


@lru_cache(None)
def link(source, pixels, blur=0, quality=86):
    """What an image refers to. source = a file below world/art, or SVG text.

    A file is drawn with the picture, unless it is blurred or larger than itself; all else becomes a JPEG within.
    """
    if source[0] == "<":
        svg = source
    else:
        with open(os.path.join(ART, source), encoding="utf-8") as file:
            svg = file.read()
        if not blur and pixels <= float(re.search(r'width="([\d.]+)"', svg)[1]) * 1.2:
            return source
    command = ["rsvg-convert", "-w", str(pixels)]
    png = subprocess.run(command, input=svg.encode(), capture_output=True, check=True).stdout
    picture = Image.open(io.BytesIO(png)).convert("RGB")
    if blur:
        picture = picture.filter(ImageFilter.GaussianBlur(blur))
    jpeg = io.BytesIO()
    picture.save(jpeg, "JPEG", quality=quality, optimize=True, progressive=True, subsampling=2)
    return "data:image/jpeg;base64," + base64.b64encode(jpeg.getvalue()).decode()


def image(source, x, y, width, height, pixels, blur=0, quality=86):
    return (
        f'<image x="{x:g}" y="{y:g}" width="{width:g}" height="{height:g}" preserveAspectRatio="xMidYMid slice" '
        f'href="{link(source, pixels, blur, quality)}"/>'
    )


def framed_image(source, x, y, width, height, radius):
    frame = 'stroke="#fff" stroke-opacity=".5" stroke-width="1.6"'
    return clip(box(x, y, width, height, radius), image(source, x, y, width, height, 2 * width)) + kit.rectangle(
        x, y, width, height, radius, "none", frame
    )


def jacket(song, x, y, size, radius=12):
    return framed_image(f"artists/jacket-{song}.svg", x, y, size, size, radius)


def backdrop(group, x, y, width, height, radius):
    return framed_image(f"artists/{group}-backdrop.svg", x, y, width, height, radius)


# ---------------------------------------------------------------- cards and portraits
def photo(name, who, theme, width, height, pixels):
    """A definition of that name: the artist in a theme of the group (0 is the first)."""
    if name not in kit.DEFINITIONS:
        artist = ARTISTS[who]
        file = f'artists/{artist["group"]}-{artist["name"].lower()}-{THEMES[artist["group"]][theme]}.svg'
        picture = f'<image width="{width}" height="{height}" href="{link(file, pixels)}"/>'
        kit.define(name, f'<g id="{name}">{picture}</g>')
    return name


def small_card(x, y, who, grade, level, size=1, theme=0, is_material=False, is_faint=False):
    return kit.small_card(
        x, y, photo(f"q-{who}-{theme}", who, theme, 226, 318, 452), grade, level, size, is_material, is_faint
    )


def large_photo(who, theme):
    return photo(f"r-{who}-{theme}", who, theme, 226, 318, 452)


def large_card(x, y, who, grade, level, size, theme=0):
    return kit.large_card(x, y, large_photo(who, theme), ARTISTS[who]["group"], grade, level, size)


def portrait(x, y, radius, who, rim=CYAN, theme=0, width=3):
    """A face in a ring."""
    name = photo(f"o-{who}-{theme}-{int(radius > 80)}", who, theme, 452, 636, round(6.2 * radius))
    size = radius / 146
    place = f"translate({x - 226 * size:g} {y - 236 * size:g}) scale({size:g})"
    face = clip(f'<circle cx="{x:g}" cy="{y:g}" r="{radius:g}"/>', f'<use href="#{name}" transform="{place}"/>')
    line = f'stroke="{rim}" stroke-width="{width:g}"'
    return ellipse(x, y, radius + width, fill=INK) + face + ellipse(x, y, radius + width * 0.4, fill="none", more=line)
