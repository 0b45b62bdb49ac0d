"""The autographs of the artists."""

import random

from artists.cast import ARTIST
from compact import svg
from pen import smooth, spline, xy


# Every letter is the way of a pen: x to the right, y up from the line. Strokes after the first are set down anew.
PEN = {
    "a": "6,9 2,9.5 1,4 3.5,.5 6.8,5 7.4,9 7.6,2 10,.3",
    "b": "2,10 4.2,20 2.6,21 1.4,12 1.8,1 5,.5 6.2,6 4,8.5 6.2,7.2 9,7",
    "c": "-.6,1 .2,1.6|6.2,7.4 4.4,9.8 1.4,7.6 1.2,2.4 3.6,.2 8.2,1.8",
    "d": "6,9 2,9.5 .6,4 3.4,.4 6.8,6 8.6,21 8,10 8.2,1.5 10.5,.3",
    "e": "2,4 5,7.5 3.6,10 1,6 2.6,.4 7,1.8",
    "f": "3,10 5.5,21 3.6,21.5 2.6,10 2,-8 .4,-10 1.2,-4 6,2.5",
    "g": "6,9 2,9.5 .8,4 3.6,.8 6.6,6 7,9 6.2,-5 3,-10.5 1,-7.5 5,-2 9.5,2.5",
    "h": "2.2,11 4.4,21 2.8,21.5 1.8,10 1.4,.2 3,7 6,9.5 7,5 7.4,.5 10,1.2",
    "i": "2,9.5 2.2,2 4.5,.3|2.8,14.5 2.9,14.8",
    "k": "2.2,11 4.4,21 2.8,21.5 1.6,9 1.4,.2 2.6,5 6.2,9.5 3,5.5 7,.6 9.5,1.5",
    "l": "2,8 5,19.5 3.4,22 1.6,12 2.4,.8 5.5,1",
    "m": "1,9 1.2,.5 3,8 5,9 5.2,.8 7,8 9.2,8.8 9.4,1.5 12,.5",
    "n": "1,9 1.2,.5 3.4,8.2 5.8,8.8 6,1.5 8.5,.5",
    "o": "5,9.5 1.4,8.5 .8,2.5 4,.3 6.6,4.5 5,9.2 6.2,7.8 9,8",
    "p": "1.2,9.5 1.4,-9 1.4,2 3.4,9 6.6,8 6.2,2 3,.5 9,1",
    "q": "6,9 2,9.5 .8,4 3.6,.8 6.6,6 7,9 6.8,-9 8,-7 10,1",
    "r": "1.8,11.8 2.6,8.6 5.4,8.8 4.4,2 7,.4",
    "s": "3,10 4.2,5 3.4,.6 .5,1 4.5,.5 7.5,1.5",
    "t": "2.6,18 2,6 2.6,.6 6,1|-1.5,13 7.5,14.4",
    "u": "1,9.2 1,2.5 3.2,.3 5.8,4 6,9.2 6.2,2 8.6,.4",
    "v": ".8,9.5 2.8,.4 5.5,9 7,8 9,8.2",
    "w": ".6,9.5 2,.5 4.4,8.5 5.8,.5 8.4,9.2 11,8",
    "x": "1.5,9.5 7,.5|8.5,9.5 .8,.3|9.5,1 10.5,3",
    "y": "1,9.2 1.4,2.5 3.8,1 6.2,9 5,-6 2,-10.5 .8,-7 5,-2 9,2",
    "z": "-.4,.6 .2,1|.4,8.4 3,9.4 6.4,9 3.6,4.6 .6,.6 3.6,1.2 8,.6",
    "B": "1.5,20 0,0|-3,17 4,25 11,20 4,12.5 12,8 7,-.5 1,1 14,2",
    "C": "12,18 9,24 1,17 1,4 7,-.5 13,4",
    "D": "3,21 2.5,1 0,2 7,-.5 14,9 10,22 1,24 -3,19|14,2 15,1",
    "E": "11,20 6,24 2,18 7.5,12.5 1,8 3,0 12,3",
    "F": "5,21 3.5,1 0,1|-2,22 6,21.5 16,25|1,12 8,12.8 9.5,13|10,2 10.3,2",
    "H": "1,22 2.5,10 0,-1|-2,10 6,12 12.5,25 10.5,2 14,1",
    "I": "0,20 5,23 10,22.5|6,22.6 4.8,10 4.2,1 0,.5 4,-.5 9,1.5",
    "J": "1,22 12,24 9,8 6,-9 1,-10 2,-4 13,3",
    "K": "3,23 1,-.5|13,24 3,11 7,6 13,0 16,1",
    "L": "9,19 7,25 3.5,16 3,2 -1,.5 3,3.5 13,0",
    "M": "0,-1 3,22 7.5,5 12.5,24 14,1 16.5,1",
    "N": "0,-1 2.5,22 10,0 13,25|13,9 14,8",
    "O": "8,23 1,18 1,5 7,0 13,9 11,21 6,22 15,19|15,8 15.4,8",
    "P": "3.5,20 2,-1|-2,16 4,25 12.5,21 10,12 3.5,11|12,2 12.4,2",
    "Q": "9,22 2,21 0,8 5,0 12,7 11,20 7,23|5,5 13,-3.5 17,-1",
    "R": "3,20 1.5,-.5|-2,16 4,25 12,21 9,13 3.5,11.5 8,5 13,.2 16,1.5",
    "S": "11,20 7.4,24.5 2.6,19.5 6.6,12.5 9.6,6 5,-.4 -1,3|11,2 11.3,2",
    "T": "-2,20.5 6,23.4 18,23|7.6,23 6,10 5.4,-.4|11,4 11.3,4",
    "V": "-1,21 2,22 6,0 13,25|12,6 12.4,6",
    "W": "-1,22 3,0 8,19 11,0 18,25|17,6 17.4,6",
    "Y": "0,22 3,11 7,12 11.5,24 7,-4 2,-11 0,-6 9,2",
}


def sign(who, width=300, height=120):
    """A quick autograph: the letters shrink, lean and rise in every artist's own way, then the pen flies off."""
    name = ARTIST[who]["name"]
    chance = random.Random(who)
    lean, rise, tight, small = (
        chance.uniform(0.14, 0.48),
        chance.uniform(0.02, 0.14),
        chance.uniform(1.0, 1.34),
        chance.uniform(0.55, 0.85),
    )
    lines, now, x = [], [], 0
    for i, letter in enumerate(name):
        share = i / (len(name) - 1)
        size = 1 if i == 0 else (1.12 - (1 - small) * share)
        parts = [[tuple(map(float, pair.split(","))) for pair in part.split()] for part in PEN[letter].split("|")]
        if i and letter == "i" or letter == "t" and i:
            more = parts.pop()
        else:
            more = None
        for j, part in enumerate(parts):
            if j or i == 0:
                if len(now) > 1:
                    lines.append(now)
                now = []
            now += [
                (
                    x + x1 * size * (1 if i == 0 else tight * (1 + 0.35 * share)),
                    y1 * size * (1 if i == 0 else chance.uniform(0.92, 1.06)),
                )
                for x1, y1 in part
            ]
        if more:
            lines.append([(x + x1 * size * tight + (2 if letter == "i" else 0), y1 * size) for x1, y1 in more])
        x = now[-1][0] - (0.4 if i else -0.5)
    (x1, y1), way = now[-1], chance.randrange(5)
    if way == 0:
        now += [(x1 + 7, y1 + 3), (x1 + 16, y1 + 9)]
    if way == 1:
        now += [(x1 + 6, y1 - 2), (x1 - x * 0.3, -7), (x * 0.05, -9), (x * 0.5, -11), (x + 4, -7)]
    if way == 2:
        now += [(x1 + 8, y1 + 0.4), (x1 + 18, y1 - 3.4), (x1 + 31, y1 + 1.6)]
    if way == 3:
        now += [(x1 + 8, y1 - 4), (x1 + 2, -9), (x1 - x * 0.55, -8), (x1 - x * 0.6, -5), (x1 + 8, -11)]
    if way == 4:
        now += [(x1 + 12, y1 + 1)]
        lines.append([(x * 0.25, -8), (x * 0.6, -10), (x + 8, -6)])
    lines.append(now)
    lines = [[(x1 + y1 * lean, -y1 - x1 * rise) for x1, y1 in line] for line in lines if len(line) > 1]
    drawn = [spline(line, 8) for line in lines]
    all_x, all_y = [pair[0] for line in drawn for pair in line], [pair[1] for line in drawn for pair in line]
    size = min((width - 24) / (max(all_x) - min(all_x)), (height - 34) / (max(all_y) - min(all_y)), 4.6)
    left, top = (width - size * (max(all_x) + min(all_x))) / 2, (height - size * (max(all_y) + min(all_y))) / 2
    path = "".join(
        f"M{xy(line[0])}" + smooth(line)
        for line in ([(left + x1 * size, top + y1 * size) for x1, y1 in line] for line in lines)
    )
    thick = 2.7 if size > 2.4 else 2.3
    return svg(
        width,
        height,
        "",
        f'<g stroke="#FFFFFF"><path d="{path}" stroke-width="{thick:g}"/>'
        f'<path d="{path}" stroke-width="{thick * 0.8:g}" transform="translate(1.1 -.9)"/>'
        f'<path d="{path}" stroke-width="{thick * 0.7:g}" transform="translate(-.9 .8)"/></g>',
    )
