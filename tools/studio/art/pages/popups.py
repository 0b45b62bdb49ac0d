"""The small pictures of the help popups."""

import kit
from artists.groups import GROUP
from kit import COLOURS, emblem, rectangle, ring, tap
from pages.files import Picture
from pages.pictures import portrait, small_card
from pages.pieces import GROUPS, gauge, gift, glass, grade_shield, ring_gauge, room, seal
from pages.shapes import CYAN, GOLD, GREEN, INK, PINK, VIOLET, ellipse, glow, path, placed

QUIET = COLOURS["bright_line"]  # round what is not chosen


def choose_group():
    drawn = room(VIOLET, "#C6F24A", 480, 270)
    for i, group in enumerate(GROUP):
        x, colour = 56 + i * 92, GROUP[group]["colour"]
        if i == 1:
            drawn += glow(x, 135, 110, colour, 0.8)
            drawn += ellipse(x, 135, 50, fill=INK)
            drawn += ellipse(x, 135, 50, fill="none", more=f'stroke="{colour}" stroke-width="5"')
            drawn += emblem(group, x - 34, 101, 68)
        else:
            drawn += ellipse(x, 135, 36, fill=INK, opacity=0.6)
            drawn += ellipse(x, 135, 36, fill="none", more=f'stroke="{QUIET}" stroke-width="2.4"')
            drawn += emblem(group, x - 23, 112, 46, "#8A84C8")
    return drawn + tap(168, 176, 0.72)


def choose_face():
    drawn = room(PINK, CYAN, 480, 270)
    for x, who in ((92, "quillon"), (388, "dex")):
        drawn += portrait(x, 135, 58, who, QUIET) + ellipse(x, 135, 62, fill=INK, opacity=0.38)
    drawn += glow(240, 135, 150, CYAN, 0.7) + portrait(240, 135, 80, "pomelline", width=7)
    return drawn + seal(298, 78, 18, "url(#g-cyan)", "check", 24)


def collection_grade():
    """Cards of a group, of which one is missing, and the grade that they make."""
    drawn = room(CYAN, GOLD, 480, 270) + glass(24, 28, 260, 214)
    for i, (grade, level) in enumerate((("S", 4), ("A", 3), ("B", 2), ("A", 1), ("C", 0), ("B", 2))):
        who, theme = GROUPS["comet"][i % 3], i // 3
        drawn += small_card(42 + i % 3 * 78, 42 + theme * 97, who, grade, level, 0.66, theme, is_faint=i == 4)
    return (
        drawn
        + glow(382, 135, 110, GOLD, 0.6)
        + ring_gauge(382, 135, 66, 0.75, "url(#g-gold)", 17)
        + grade_shield(382, 135, "S", 1.66)
    )


def collection_points():
    """New cards fill the bar that leads to a gift."""
    drawn = room(GREEN, PINK, 480, 270)
    for x, y, turn, who, grade in (
        (36, 22, -10, "tamsa", "A"),
        (120, 10, -2, "jorund", "B"),
        (204, 20, 7, "fenrisa", "S"),
    ):
        drawn += placed(x, y, 1, small_card(0, 0, who, grade, 3, 0.88), turn)
    for x in (80, 160, 246):
        way = f"M{x} 146C{x} 176 {x + 20} 180 {x + 30} 196"
        drawn += path(way, stroke=CYAN, width=4, more='stroke-dasharray="1 9"')
    drawn += gauge(36, 206, 326, 0.82, "url(#g-neonc)", 26)
    return drawn + gift(416, 222, 1.35) + glow(318, 219, 40, "#fff", 0.7)


def equip():
    """A card on its way into the free place of the deck."""
    drawn = "".join(kit.empty_slot(14 + i * 74, 132, 0.68, "comet") for i in range(3))
    drawn += (
        small_card(14, 132, "wrenna", "A", 3, 0.68)
        + small_card(88, 132, "emeric", "B", 4, 0.68)
        + ring(162, 132, 62.6, 88.4, 7)
        + path("M150 60C170 66 186 80 192 104", stroke="#D9F6FF", width=4, more='stroke-dasharray="1 9"')
        + placed(128, 14, 1, glow(40, 56, 80, GOLD, 0.7) + small_card(0, 0, "kitsel", "S", 4, 0.78), 12)
    )
    return room(PINK, CYAN, 480, 270) + placed(96, -6, 1.2, drawn)


# ---------------------------------------------------------------- four cards of different themes, then of the same one
def four_cards(themes, edge=""):
    """edge = what is drawn behind each."""
    drawn = ""
    for i, who in enumerate(("saffira", "rook", "oriah", "lucan")):
        card = small_card(0, 0, who, "A", 0, 0.86, themes[i])
        drawn += placed(34 + i % 2 * 92, 20 + i // 2 * 120, 1, edge + card)
    return drawn


def themes_before():
    return room(VIOLET, CYAN, 240, 270) + four_cards((0, 1, 2, 3))


def themes_after():
    """Light joins them. It is white, the colour of no grade."""
    edge = ""
    for away, width, opacity in ((5, 14, 0.22), (3, 7, 0.9)):
        line = f'stroke="#FFFFFF" stroke-width="{width}" opacity="{opacity}"'
        edge += rectangle(-away, -away, 79 + 2 * away, 112 + 2 * away, 8 + away, "none", line)
    drawn = room(PINK, VIOLET, 240, 270) + glow(120, 135, 150, PINK, 0.85) + four_cards((1, 1, 1, 1), edge)
    return drawn + seal(120, 135, 23, "url(#g-primary)", "spark", 30, ink="#fff")


PICTURES = [
    Picture("help/profile-group", 480, 270, choose_group, sharp=2),
    Picture("help/profile-face", 480, 270, choose_face, sharp=2),
    Picture("help/collection-grade", 480, 270, collection_grade, sharp=2),
    Picture("help/collection-points", 480, 270, collection_points, sharp=2),
    Picture("help/deck-equip", 480, 270, equip, sharp=2),
    Picture("help/deck-theme-from", 240, 270, themes_before, sharp=2),
    Picture("help/deck-theme-to", 240, 270, themes_after, sharp=2),
]
