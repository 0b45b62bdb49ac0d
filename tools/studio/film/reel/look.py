"""The drawing programs (../art), for their shapes and colours."""

import os
import sys

ART = os.path.join(os.path.dirname(os.path.abspath(__file__)), "..", "..", "art")
sys.dont_write_bytecode = True
sys.path.insert(0, ART)
import kit

PINK, CYAN, GOLD, GREEN, VIOLET = "#FF4F9A", "#35D0FF", "#FFC94A", "#4BE39B", "#9B7BFF"


def sheet(body, defs="", w=1136, h=640):
    return f'<svg xmlns="http://www.w3.org/2000/svg" width="{w}" height="{h}" viewBox="0 0 {w} {h}"><defs>{defs}</defs>{body}</svg>'


def fade(name, stops, x1=0, y1=0, x2=0, y2=1, units=None):
    return kit.linear(name, stops, x1, y1, x2, y2, units)


def spot(name, stops):
    return kit.radial(name, stops)
