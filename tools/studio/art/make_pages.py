#!/usr/bin/python3
"""Draws the pictures of events, news, notices, guide and help, the calibration and the first-of-April stage.

./make_pages.py                 everything, and recipes/pages.csv
./make_pages.py tour guide/k    only the drawings with one of these in their names

Screens that the help shows are photographs: see make_screens.py.
"""

import csv
import os
import sys

sys.dont_write_bytecode = True
from folders import RECIPES
from pages import events, popups
from pages.files import Picture
from pages.guide import cards, collection, home, leagues, play, settings, songs, visits

GUIDE = play, leagues, cards, home, collection, songs, settings, visits  # draw_NAME draws the picture guide/NAME


def guide_pictures():
    for part in GUIDE:
        for name, draw in vars(part).items():
            if name.startswith("draw_"):
                yield Picture("guide/" + name.removeprefix("draw_"), 640, 360, draw, sharp=2)


def main(chosen):
    pictures = [*events.PICTURES, *guide_pictures(), *popups.PICTURES]
    for picture in pictures:
        if not chosen or any(part in picture.name for part in chosen):
            picture.write()
    with open(os.path.join(RECIPES, "pages.csv"), "w", encoding="utf-8", newline="") as file:
        rows = csv.writer(file, lineterminator="\n")
        rows.writerow("name width height source crop mask".split())
        for picture in pictures:
            rows.writerows(picture.rows())


if __name__ == "__main__":
    main(sys.argv[1:])
