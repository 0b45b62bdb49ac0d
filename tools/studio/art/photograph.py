#!/usr/bin/python3
"""Photographs the game's screens for the help, in each language, with a ring around what the page speaks of.
Run it again whenever one of them looks different: the pictures lie in world/art/screens.

  ./photograph.py [part of a name ...]          (needs python3-pil librsvg2-bin)
"""
import io
import os
import subprocess
import sys
import tempfile
from concurrent.futures import ThreadPoolExecutor

from PIL import Image

sys.dont_write_bytecode = True
from folders import ART, PROJECT
from make_pages import INK, P, ring, svg, tap

LANGUAGES = dict(en="en", ja="ja", zh="zh-TW")
SIZE, PAPER = (1920, 1080), (1280, 720)
WIDTH, HEIGHT = 640 * 16 / 9, 640  # of the canvas, in design pixels
PAST_HELP = "wait Popup_Full_Help", "advance 1", "key Escape", "advance 5"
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


def shoot(way, subject, language):
    with tempfile.NamedTemporaryFile(suffix=".png") as file:
        pilot = subprocess.run(
            [
                os.path.join(PROJECT, "build", "quick", "pilot"),
                "--player",
                "rich",
                "--language",
                language,
                "size %d %d" % SIZE,
                "advance 3",
                *way,
                "advance 3",
                "shot " + file.name,
                "place " + subject,
            ],
            cwd=PROJECT,
            check=True,
            capture_output=True,
            text=True,
        )
        place = [float(number) for number in pilot.stdout.splitlines()[-1].split()]
        return Image.open(file.name).convert("RGB").resize(PAPER, Image.LANCZOS), place


def marks(x, y, w, h, isTapped):
    """All but that place in the shade."""
    x, y, w, h, r = x - 3, y - 3, w + 6, h + 6, 15
    hole = (
        f"M{x + r:g} {y:g}h{w - 2 * r:g}a{r:g} {r:g} 0 0 1 {r:g} {r:g}v{h - 2 * r:g}"
        f"a{r:g} {r:g} 0 0 1 {-r:g} {r:g}h{2 * r - w:g}a{r:g} {r:g} 0 0 1 {-r:g} {-r:g}v{2 * r - h:g}"
        f"a{r:g} {r:g} 0 0 1 {r:g} {-r:g}Z"
    )
    body = P(f"M0 0H{WIDTH:g}V{HEIGHT:g}H0Z" + hole, INK, op=0.36, ex='fill-rule="evenodd"') + ring(x, y, w, h, r)
    if isTapped:
        body += tap(x + w - 15, y + min(h * 0.58, 160), 0.9)
    drawn = subprocess.run(
        ["rsvg-convert", "-w", str(PAPER[0]), "-h", str(PAPER[1])],
        input=svg(round(WIDTH), HEIGHT, body).encode(),
        capture_output=True,
        check=True,
    )
    return Image.open(io.BytesIO(drawn.stdout)).convert("RGBA")


def photograph(name, code):
    way, subject, isTapped = SCREENS[name]
    picture, place = shoot(way, subject, LANGUAGES[code])
    over = marks(*place, isTapped)
    picture.paste(over, (0, 0), over)
    return picture


if __name__ == "__main__":
    subprocess.run(
        [os.path.join(PROJECT, "tools", "run"), "--quick", "pilot", "--help"],
        stdout=subprocess.DEVNULL,
        stderr=subprocess.DEVNULL,
    )  # builds it
    os.makedirs(os.path.join(ART, "screens"), exist_ok=True)
    wanted = [name for name in SCREENS if len(sys.argv) == 1 or any(part in name for part in sys.argv[1:])]
    with ThreadPoolExecutor(3) as pool:
        pictures = {(name, code): pool.submit(photograph, name, code) for name in wanted for code in LANGUAGES}
    for (name, code), picture in pictures.items():  # only now: the game that is photographed serves them
        picture.result().save(
            os.path.join(ART, "screens", f"{name}-{code}.jpg"), quality=84, optimize=True, progressive=True
        )
