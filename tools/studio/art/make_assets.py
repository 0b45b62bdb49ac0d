#!/usr/bin/python3
"""Draws the pictures of people that come with the game (assets/pictures): above the sign-in, and beside the missions.

./make_assets.py          (needs python3-fonttools librsvg2-bin)
"""
import math
import os
import subprocess
import sys

sys.dont_write_bytecode = True
from folders import PROJECT
from goods.goods import Goods
from goods.outlines import box

PICTURES = os.path.join(PROJECT, "assets", "pictures")


def write(name, s):
    with open(os.path.join(PICTURES, name), "wb") as f:
        subprocess.run(["rsvg-convert"], input=s.svg().encode(), stdout=f, check=True)


def sign_in():
    """One artist of each group, waiting for the player."""
    s = Goods("sign-in", 1024, 336)
    with s.cut(box(0, 0, 1024, 336, 24)):
        s.hall(300, beams=7)
        s.confetti(26, (10, 30, 1014, 250), 0.8)
        for who, theme, x, y, k, change in (
            ("wrennalie", "paper-wings", 118, 196, 0.58, dict(mouth="grin")),
            ("tamsaya", "lantern-road", 906, 200, 0.58, dict(mouth="open")),
            ("norriven", "first-light", 304, 180, 0.64, dict(mouth="smile")),
            ("saffirene", "static-hearts", 720, 186, 0.64, dict(mouth="smirk")),
            ("pomelline", "street-bloom", 512, 176, 0.70, dict(mouth="grin", wink=0)),
        ):
            s.person(who, theme, False, x, y, k, prop="", pose="", breath=0, closed=0, **change)
        s.path(box(0, 226, 1024, 110), s.linear([(0, "#14122B", 0), (1, "#14122B", 0.86)]))
    s.path(box(1.5, 1.5, 1021, 333, 23), stroke="#5B56A8", width=3, opacity=0.8)
    write("sign-in.png", s)


def missions():
    """Somebody who knows that you can do it; the lower part is left for what is to be won."""
    s = Goods("missions", 432, 944)
    with s.cut(box(0, 0, 432, 944, 24)):
        s.path(
            box(0, 0, 432, 944),
            s.linear([(0, "#5A3DE0"), (0.34, "#3A7AF0"), (0.6, "#2FC0FF"), (0.78, "#14122B"), (1, "#14122B")]),
        )
        s.path(
            "".join(
                f"M216 330L{216 + 800 * math.cos(a):.0f} {330 + 800 * math.sin(a):.0f}"
                f"L{216 + 800 * math.cos(a + 0.17):.0f} {330 + 800 * math.sin(a + 0.17):.0f}Z"
                for a in (i * math.pi / 9 for i in range(18))
            ),
            "#FFFFFF",
            0.16,
        )
        s.confetti(16, (10, 30, 420, 560))
        s.glints([(60, 104, 22), (380, 60, 14)])
        s.person(
            "marizelle",
            "street-bloom",
            False,
            222,
            326,
            1,
            prop="",
            pose="peace",
            hand=-1,
            wink=1,
            mouth="grin",
            hand_moved=(36, -10),
            closed=0,
        )
        s.path(box(0, 560, 432, 384), s.linear([(0, "#14122B", 0), (0.46, "#14122B"), (1, "#14122B")]))
    write("events/missions.png", s)


if __name__ == "__main__":
    sign_in()
    missions()
