"""The leagues: groups, borders, rewards and rivals."""

from kit import currency, ring
from pages.pictures import portrait
from pages.pieces import FACES, bar, block, glass, number, price, rank_row, room, ticket
from pages.prizes import TIERS, trophy
from pages.shapes import CYAN, GOLD, GREEN, RED, VIOLET, ellipse, glow, path, placed
from pen import star


def draw_group():
    drawn = room(VIOLET, CYAN)
    for i, score in enumerate(("9,412,600", "9,120,450", "8,874,300", "8,402,120", "7,950,800")):
        y, is_own = 26 + i * 62, i == 2
        result = number(528, y + 33.5, score, 17, "#FFE7A6" if is_own else "#F5F3FF", "end")
        drawn += rank_row(96, y, 448, 54, i + 3, FACES[i], result, is_own)
    return drawn + ring(96, 150, 448, 54, 12)


def draw_borders():
    """Two rise, two stay, two fall."""
    drawn = room(GREEN, RED)
    y = 18
    for i, (place, who) in enumerate(zip((4, 5, 6, 15, 16, 17), FACES)):
        drawn += rank_row(150, y, 400, 44, place, who, bar(480, y + 18, 54, 9), is_own=i == 2)
        if i < 2:
            drawn += ellipse(106, y + 22, 19, fill=GREEN, opacity=0.22)
            drawn += path(f"M95 {y + 22}l11 -11l11 11M95 {y + 32}l11 -11l11 11", stroke=GREEN, width=5)
        elif i > 3:
            drawn += ellipse(106, y + 22, 19, fill=RED, opacity=0.22)
            drawn += path(f"M95 {y + 12}l11 11l11 -11M95 {y + 22}l11 11l11 -11", stroke=RED, width=5)
        else:
            drawn += bar(94, y + 18, 24, 7)
        y += 50
        if i in (1, 3):
            border = GREEN if i == 1 else RED
            drawn += path(f"M84 {y + 4}H566", stroke=border, width=3, more='stroke-dasharray="3 9"')
            y += 13
    return drawn


def draw_rewards():
    drawn = room(GOLD, VIOLET)
    for i, (tier, prize) in enumerate((("gold", "60"), ("silver", "35"), ("bronze", "20"))):
        y = 26 + i * 106
        drawn += (
            glass(92, y, 456, 94, 16)
            + placed(146, y + 86, 0.56, trophy(tier))
            + number(212, y + 58, i + 1, 30, TIERS[tier][0])
            + price("diamond", 380, y + 23, 48, prize, 28)
        )
    return drawn


def draw_rivals():
    """On the way up, each rival who is passed brings a headphone."""
    way = "M120 300C240 300 300 250 350 190S470 66 560 60"
    drawn = room(GREEN, CYAN) + path(way, stroke=CYAN, width=16, opacity=0.2)
    drawn += path(way, stroke="#D9F6FF", width=4, more='stroke-dasharray="2 13"')
    for x, y, who in ((196, 196, "rook"), (318, 122, "clemary"), (446, 214, "lucan")):
        drawn += (
            portrait(x, y, 34, who, "#6A63B8")
            + glow(x + 44, y - 30, 44, GREEN, 0.7)
            + currency("headphone", x + 22, y - 54, 44)
        )
    return (
        drawn
        + glow(536, 74, 90, CYAN, 0.7)
        + portrait(536, 84, 54, "ysenne", CYAN, width=4)
        + path(star(580, 38, 17, 8), "url(#g-gold)", "#7A3A08", 2)
        + glass(48, 262, 160, 66, 16)
        + price("headphone", 66, 272, 46, "+3", 26, "#A5F7CE")
    )


def draw_jump():
    drawn = room(GREEN, VIOLET)
    for i, (tier, height) in enumerate((("silver", 46), ("gold", 92), ("platinum", 138))):
        x = 70 + i * 168
        drawn += block(x, 340 - height, 160, TIERS[tier][1], 0.5)
        drawn += placed(x + 80, 338 - height, 0.88, trophy(tier))
    return (
        drawn
        + path("M150 150C180 40 330 -4 452 26", stroke=GREEN, width=15, opacity=0.25)
        + path("M150 150C180 40 330 -4 448 25", stroke="#A5F7CE", width=6)
        + path("M430 4L462 30L424 48", stroke="#A5F7CE", width=6)
        + ticket(252, 66, 0.86, GREEN, "up")
    )
