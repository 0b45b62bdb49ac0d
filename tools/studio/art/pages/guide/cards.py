"""Cards: decks, grades, enhancing and merging."""

import math

import kit
from kit import COLOURS, emblem, icon, ring, tap
from pages.pictures import large_card, small_card
from pages.pieces import (
    arrow,
    bar,
    button,
    deck,
    gauge,
    glass,
    grade_shield,
    number,
    plus_sign,
    price,
    ring_gauge,
    room,
    seal,
    tile,
)
from pages.shapes import CYAN, GOLD, GREEN, INK, PINK, VIOLET, beam, dust, ellipse, glow, linear, path, placed
from pen import mix, star


def draw_deck():
    """One place is free."""
    cards = ("S", 4), ("A", 3), ("R", 9), ("B", 5), ("A", 1)
    return (
        room(PINK, "#C6F24A")
        + glass(26, 52, 588, 252, 18)
        + emblem("orchard", 46, 66, 44)
        + bar(104, 74, 150, 13, "#F5F3FF", 0.85)
        + bar(104, 95, 90, 8)
        + deck(52, 124, "orchard", cards, 1.04, 13, (3,))
        + ring(52 + 3 * (92 * 1.04 + 13), 124, 95.7, 135, 9)
        + tap(404, 232, 0.7)
        + button(496, 66, 98, "wand", height=42)
    )


def draw_strength():
    return (
        room(PINK, CYAN)
        + large_card(54, 34, "saffira", "S", 4, 0.9)
        + glass(290, 62, 312, 108)
        + tile(308, 84, 62, "star", GOLD)
        + number(580, 108, "1,240", 28, anchor="end")
        + gauge(388, 126, 192, 0.78, height=15)
        + glass(290, 190, 312, 108)
        + tile(308, 212, 62, "power", CYAN)
        + number(580, 236, "860", 28, anchor="end")
        + gauge(388, 254, 192, 0.54, "url(#g-neonc)", 15)
    )


def draw_keep():
    return (
        room(VIOLET, GOLD)
        + glass(34, 48, 270, 264, 18)
        + small_card(112, 70, "hanae", "R", 12, 1.2)
        + ellipse(226, 226, 36, fill=INK)
        + ellipse(226, 226, 32, fill="#7A76AB")
        + icon("lock", 206, 206, 40, "#fff")
        + bar(92, 264, 154, 10, "#F5F3FF", 0.6)
        + glass(336, 48, 270, 264, 18)
        + placed(386, 86, 1, small_card(0, 0, "lucan", "C", 1, 0.86), -9)
        + placed(446, 80, 1, small_card(0, 0, "emeric", "C", 2, 0.86), 5)
        + ellipse(560, 96, 26, fill=INK)
        + ellipse(560, 96, 23, fill=COLOURS["gold"])
        + icon("tag", 545, 81, 30, COLOURS["ink"])
        + arrow(471, 222, 0.66, GOLD, 90)
        + price("rp", 404, 250, 42, "+1,200", 22, "#FFE7A6")
    )


def draw_grades():
    drawn = room(CYAN, PINK)
    for i, (grade, level) in enumerate((("C", 1), ("B", 2), ("A", 3), ("S", 5), ("R", 27))):
        size = 0.96 + i * 0.065
        x, y = 26 + i * 114 + i * i * 1.4, 216 - i * 20 - 65 * size
        drawn += small_card(x, y, "ilsabet", grade, level, size, 1)
    rise = linear((0, "#A9A5D6"), (0.25, GREEN), (0.5, CYAN), (0.75, GOLD), (1, PINK), x2=1, y2=0)
    drawn += path("M34 326L606 264L606 278L34 332Z", rise, opacity=0.85)
    return drawn + path("M592 252L620 268L596 290Z", PINK)


def draw_deckgrade():
    """The grades of five cards make that of the deck."""
    cards = ("A", 5), ("S", 2), ("A", 4), ("B", 5), ("A", 3)
    return (
        room(CYAN, GOLD)
        + "".join(beam(70 + i * 125, 196, 320, 84, 30, 12, CYAN) for i in range(5))
        + deck(28, 190, "lantern", cards, 1.08, 21.5)
        + glow(320, 86, 150, CYAN, 0.8)
        + grade_shield(320, 88, "A", 2.7)
        + number(426, 96, "+1,000", 34, "#A5F7CE", "start")
        + path("M244 66h-36l-12 12h36zM244 92h-62l-12 12h62z", "#D6F6FF")
    )


def draw_enhance():
    drawn = (
        room(PINK, VIOLET)
        + glow(150, 180, 190, PINK, 0.6)
        + large_card(52, 36, "kitsel", "S", 3, 0.9)
        + plus_sign(292, 150)
    )
    materials = ("lucan", "C", 1), ("quillon", "B", 3), ("emeric", "C", 2), ("bastian", "B", 1)
    for i in range(6):
        x, y = 330 + i % 3 * 94, 36 + i // 3 * 122
        if i < len(materials):
            drawn += small_card(x, y, *materials[i], 0.82, is_material=True)
        else:
            drawn += kit.empty_slot(x, y, 0.82)
    return drawn + price("rp", 332, 290, 38, "2,400", 19) + button(470, 284, 136, "wand", height=48)


def draw_chance():
    drawn = (
        room(GREEN, PINK)
        + glow(320, 178, 240, GREEN, 0.5)
        + ring_gauge(320, 178, 122, 0.76, "url(#g-green)", 21)
        + small_card(262, 98, "kitsel", "S", 3, 1.24)
    )
    for x, y, who, grade, turn in (
        (46, 42, "lucan", "C", -8),
        (84, 196, "quillon", "B", 6),
        (516, 42, "emeric", "C", 8),
        (478, 196, "bastian", "B", -6),
    ):
        drawn += placed(x, y, 1, small_card(0, 0, who, grade, 2, 0.82, is_material=True), turn)
    for angle in (-1.2, -0.3, 0.6, 1.5, 2.4):
        drawn += path(star(320 + 122 * math.cos(angle), 178 + 122 * math.sin(angle), 9, 2, 4), "#fff")
    return drawn + seal(414, 268, 31, "url(#g-green)", "up", 42, edge=5, lift=2)


def draw_safe():
    """Cards in a deck and locked ones can't become material."""
    drawn = room(VIOLET, PINK) + glass(26, 26, 588, 308, 18)
    cards = (
        ("ilsabet", "R", 27, "check"),
        ("norrin", "S", 4, "check"),
        ("hanae", "S", 2, "lock"),
        ("toma", "A", 5, "check"),
        ("fenrisa", "A", 4, "lock"),
        ("quillon", "B", 3, "material"),
        ("lucan", "C", 1, "material"),
        ("emeric", "C", 2, "material"),
        ("bastian", "B", 1, None),
        ("wrenna", "C", 1, None),
    )
    for i, (who, grade, level, mark) in enumerate(cards):
        x, y = 52 + i % 5 * 110, 44 + i // 5 * 144
        drawn += small_card(x, y, who, grade, level, 0.98, is_faint=mark in ("check", "lock"))
        if mark == "material":
            drawn += kit.material(x + 82, y + 10, 12)
        elif mark:
            drawn += seal(x + 45, y + 66, 21, PINK if mark == "check" else "#7A76AB", mark, 26, ink="#fff")
    return drawn


def draw_merge():
    return (
        room(GOLD, PINK)
        + small_card(26, 96, "tamsa", "S", 5, 1.2)
        + plus_sign(163, 174, 0.9)
        + small_card(190, 96, "tamsa", "S", 5, 1.2)
        + arrow(358, 174, 1.05, GOLD)
        + glow(510, 176, 180, "#FFB8E0", 0.9)
        + small_card(424, 48, "tamsa", "R", 1, 1.9)
        + dust(24, 632, 340, 3, largest=9, left=400)
    )


def draw_rcard():
    drawn = room(PINK, CYAN) + glow(180, 180, 230, VIOLET, 0.8) + large_card(70, 30, "norrin", "R", 27, 0.94)
    for i in range(7):
        x, colour = 344 + i * 37, (PINK, "#FF8A8A", GOLD, "#FFE9A8", "#BFF3FF", CYAN, VIOLET)[i]
        fill = linear((0, colour), (1, mix(VIOLET, INK, 0.6)))
        drawn += path(f"M{x} 316V{276 - i * 31}l22 -6V310Z", fill, opacity=1 if i < 5 else 0.35)
    return (
        drawn
        + path("M344 250L566 66", stroke="#fff", width=4, opacity=0.8, more='stroke-dasharray="2 11"')
        + number(352, 72, "27", 50, "#FFE6F4", "start")
        + icon("up", 424, 34, 44, GREEN)
    )
