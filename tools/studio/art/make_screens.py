#!/usr/bin/python3
"""Photographs the game's screens for the help, in each language, with a ring around what the page speaks of.
Run it again whenever one of them looks different: the pictures lie in world/art/screens.

  ./make_screens.py [part of a name ...]          (needs python3-pil python3-fonttools librsvg2-bin)
"""
import io
import os
import subprocess
import sys
import tempfile
from concurrent.futures import ThreadPoolExecutor

from PIL import Image

sys.dont_write_bytecode = True
import kit
from folders import ART, PROJECT

LANGUAGES = dict(en="en", ja="ja", zh="zh-TW")
WINDOW, PAPER = (1920, 1080), (1280, 720)
WIDTH, HEIGHT = 640 * 16 / 9, 640  # of the canvas, in design pixels
PAST_HELP = "wait Popup_Full_Help", "advance 1", "key Right", "key Right", "key Escape", "advance 5"
SONGS = "tap Play", *PAST_HELP, "tap Container/4", "advance 3"

# The way there from the lobby, what is ringed, and whether it is to be tapped.
SCREENS = {
    "lobby": ((), "Play", True),
    "league": (("tap Shortcuts/League", "wait Popup_League_Weekly"), "Container/0/Item", False),
    "songs": (SONGS, "Songs/Container/4/Song", True),
    "deck": (SONGS, "Deck", False),
    "store": (("tap Dock/Store", "wait Popup_Store"), "Menu/Tabs", True),
    "cards": (("follow kv://inventory", *PAST_HELP), "Actions/Auto", True),
    "collection": (("follow kv://cardbook", *PAST_HELP), "AllCards", True),
    "live-themes": (("follow kv://livethemebook", *PAST_HELP), "Left/Seats/0/Card", True),
    "star-league": (("follow kv://kestrava", *PAST_HELP), "Container/2/Today", False),
    "backdrops": (("follow kv://lobbybgstore", "wait Popup_MyLobby_Store"), "Filter/Group", False),
}


def play(way, subject, language):
    """The screen at the end of the way, and where the subject is on it: x, y, width, height."""
    with tempfile.NamedTemporaryFile(suffix=".png") as file:
        steps = ["size %d %d" % WINDOW, "advance 3", *way, "advance 3", "shot " + file.name, "place " + subject]
        pilot = subprocess.run(
            [os.path.join(PROJECT, "build/quick/pilot"), "--player", "rich", "--language", language, *steps],
            cwd=PROJECT,
            check=True,
            capture_output=True,
            text=True,
        )
        place = [float(number) for number in pilot.stdout.splitlines()[-1].split()]
        return Image.open(file.name).convert("RGB").resize(PAPER, Image.LANCZOS), place


def shade(x, y, width, height, radius):
    """All but that place in the dark."""
    across, down, corner = width - 2 * radius, height - 2 * radius, f"a{radius} {radius} 0 0 1"
    hole = (
        f"M{x + radius:g} {y:g}h{across:g}{corner} {radius} {radius}v{down:g}{corner} {-radius} {radius}"
        f"h{-across:g}{corner} {-radius} {-radius}v{-down:g}{corner} {radius} {-radius}Z"
    )
    return f'<path d="M0 0H{WIDTH:g}V{HEIGHT}H0Z{hole}" fill="#0B0A1C" opacity=".36" fill-rule="evenodd"/>'


def pointers(x, y, width, height, is_tapped):
    """What is laid over the photograph."""
    place = x - 3, y - 3, width + 6, height + 6
    drawn = shade(*place, 15) + kit.ring(*place, 15)
    if is_tapped:
        drawn += kit.tap(x + width - 12, y - 3 + min((height + 6) * 0.58, 160), 0.9)
    svg = f'<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 {round(WIDTH)} {HEIGHT}">{drawn}</svg>'
    png = subprocess.run(
        ["rsvg-convert", "-w", str(PAPER[0]), "-h", str(PAPER[1])], input=svg.encode(), capture_output=True, check=True
    )
    return Image.open(io.BytesIO(png.stdout)).convert("RGBA")


def photograph(name, language):
    way, subject, is_tapped = SCREENS[name]
    picture, place = play(way, subject, language)
    over = pointers(*place, is_tapped)
    picture.paste(over, (0, 0), over)
    return picture


def main(words):
    build = [os.path.join(PROJECT, "tools/run"), "--quick", "pilot", "--help"]
    subprocess.run(build, stdout=subprocess.DEVNULL, stderr=subprocess.DEVNULL)
    os.makedirs(os.path.join(ART, "screens"), exist_ok=True)
    wanted = [name for name in SCREENS if not words or any(word in name for word in words)]
    with ThreadPoolExecutor(3) as pool:
        pictures = {
            f"{name}-{code}.jpg": pool.submit(photograph, name, language)
            for name in wanted
            for code, language in LANGUAGES.items()
        }
    for file, picture in pictures.items():  # only now: the game that is photographed serves them
        picture.result().save(os.path.join(ART, "screens", file), quality=84, optimize=True, progressive=True)


if __name__ == "__main__":
    main(sys.argv[1:])
