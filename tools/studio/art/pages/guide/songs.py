"""The songs' records: months, steps and places."""

from kit import COLOURS, icon, rectangle, ring
from pages.pictures import jacket, portrait
from pages.pieces import bar, block, gift, glass, number, price, rank_row, room
from pages.shapes import CYAN, GOLD, GREEN, INK, PINK, VIOLET, glow, path
from pen import star


def draw_months():
    drawn = (
        room(CYAN, GOLD)
        + glass(28, 40, 584, 280, 18)
        + jacket("polar", 46, 58, 118)
        + bar(46, 194, 118, 12, "#F5F3FF", 0.85)
        + bar(46, 218, 72, 8)
        + number(46, 276, "1,907,415", 20, "#FFE7A6", "start")
    )
    for i, share in enumerate((0.35, 0.5, 0.42, 0.66, 0.58, 0.72, 0.9, 0.62, 0.8, 0.97, 0, 0)):
        x, high, is_won = 196 + i * 33, 190 * share, share > 0.6
        drawn += rectangle(x, 66, 24, 196, 8, INK, 'opacity=".38"')
        if share:
            drawn += rectangle(x, 262 - high, 24, high, 8, "url(#g-gold)" if is_won else "url(#g-second)")
        if is_won:
            drawn += path(star(x + 12, 276 - high, 8, 3.8), "#7A3A08")
        drawn += number(x + 12, 286, i + 1, 12, CYAN if i == 9 else COLOURS["muted"])
    return (
        drawn
        + path("M190 146H598", stroke=GOLD, width=3, more='stroke-dasharray="3 8"')
        + ring(196 + 9 * 33 - 3, 62, 30, 204, 9)
    )


def draw_steps():
    drawn = room(GOLD, PINK)
    for i, (count, colour) in enumerate(((4, CYAN), (7, GREEN), (10, VIOLET), (13, PINK))):
        x, height = 44 + i * 140, 60 + i * 48
        drawn += (
            block(x, 350 - height, 132, colour, 0.42)
            + gift(x + 66, 332 - height, 0.9 + i * 0.14, colour)
            + number(x + 66, 392 - height, count, 24)
            + icon("note", x + 18, 371 - height, 24, COLOURS["muted"])
        )
    return drawn


def draw_podium():
    drawn = room(GOLD, VIOLET) + jacket("thirteen", 34, 34, 130, 14) + glow(400, 130, 220, GOLD, 0.5)
    for place, who, x, height, colour in (
        (2, "odalric", 248, 92, "#D9DCF6"),
        (3, "clemary", 520, 66, "#F2A46A"),
        (1, "saffira", 384, 134, GOLD),
    ):
        drawn += (
            block(x - 62, 352 - height, 124, colour, 0.45)
            + number(x, 402 - height, place, 34, colour)
            + portrait(x, 292 - height, 48 if place == 1 else 38, who, colour, width=4)
        )
    return drawn + icon("crown", 358, 60, 52, GOLD) + bar(34, 182, 130, 13, "#F5F3FF", 0.85) + bar(34, 206, 80, 9)


def draw_places():
    drawn = room(VIOLET, GOLD)
    for i, (who, diamonds, points) in enumerate(
        (
            ("saffira", "10", "5,000"),
            ("odalric", "7", "4,000"),
            ("ysenne", "5", "3,000"),
            ("clemary", "", "3,000"),
            ("rook", "", "2,500"),
        )
    ):
        y = 24 + i * 64
        prizes = price("rp", 476, y + 14, 30, points)
        if diamonds:
            prizes += price("diamond", 380, y + 14, 30, diamonds)
        drawn += rank_row(34, y, 572, 56, i + 1, who, prizes, is_own=i == 2)
    return drawn
