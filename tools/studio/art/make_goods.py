#!/usr/bin/python3
"""Draws the goods of the store, rewards, tickets, cups and the scenes that sell them, and writes recipes/goods.csv.

./make_goods.py                 everything
./make_goods.py store/banner    only the drawings whose names begin so
"""
import csv
import os
import sys

sys.dont_write_bytecode = True
from folders import DRAWINGS, RECIPES
from goods import banners, messages, news, rewards, signs, store  # each names its pictures in the catalogue
from goods.catalogue import PICTURES, ROWS
from goods.goods import Goods


def write(name):
    width, height, draw, variant = PICTURES[name]
    sheet = Goods(name, width, height)
    draw(sheet, *variant)
    path = os.path.join(DRAWINGS, name + ".svg")
    os.makedirs(os.path.dirname(path), exist_ok=True)
    with open(path, "w", encoding="utf-8") as file:
        file.write(sheet.svg())


def recipes():
    """One row for every picture: what to render, how large, and which part of it."""
    with open(os.path.join(RECIPES, "goods.csv"), "w", encoding="utf-8", newline="") as file:
        out = csv.writer(file, lineterminator="\n")
        out.writerow("name width height source crop mask".split())
        out.writerows(sorted(ROWS))


def main(beginnings):
    for name in PICTURES:
        if name.startswith(tuple(beginnings) or ""):
            write(name)
    recipes()


if __name__ == "__main__":
    main(sys.argv[1:])
