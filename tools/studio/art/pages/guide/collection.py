"""The collection: pages, badges, themes and live themes."""

import kit
from kit import COLOURS, emblem, icon, ring, tap
from pages.pictures import small_card
from pages.pieces import (
    GROUPS,
    bar,
    button,
    gauge,
    gift,
    glass,
    grade_shield,
    lanes,
    live_card,
    ring_gauge,
    room,
    seal,
    tile,
    toggle,
)
from pages.shapes import CYAN, GOLD, GREEN, INK, PINK, VIOLET, glow, linear, path, placed
from pages.stages import hall


def draw_page():
    drawn = (
        room(CYAN, VIOLET)
        + glass(26, 24, 588, 312, 18)
        + emblem("aurora", 44, 36, 50)
        + bar(108, 46, 150, 14, "#F5F3FF", 0.9)
        + bar(108, 70, 86, 8)
        + gauge(392, 54, 196, 0.74, "url(#g-neonc)", 15)
    )
    for i, grade in enumerate("RSABBSACCB"):
        who, theme, level = GROUPS["aurora"][i % 5], i // 5, 27 if grade == "R" else 0
        drawn += small_card(58 + i % 5 * 108, 94 + theme * 118, who, grade, level, 0.84, theme, is_faint=grade == "C")
    return drawn


def draw_badges():
    drawn = room(GOLD, CYAN)
    for i, (group, grade, share) in enumerate(
        (("comet", "C", 0.2), ("velvet", "B", 0.45), ("lantern", "A", 0.6), ("orchard", "S", 0.8), ("aurora", "R", 1))
    ):
        x, y = 74 + i * 123, 214 - i * 14
        size = 1 + i * 0.08
        colour = kit.GRADES[grade][1]
        drawn += (
            glow(x, y - 40, 84 * size, colour, 0.6)
            + ring_gauge(x, y - 40, 46 * size, share, colour, 9)
            + grade_shield(x, y - 40, grade, 1.46 * size)
            + emblem(group, x - 19, y + 38 * size, 38)
        )
    grades = (0, "#A9A5D6"), (0.25, GREEN), (0.5, CYAN), (0.75, GOLD), (1, PINK)
    drawn += path("M60 324H574", stroke="#fff", width=5, opacity=0.2)
    drawn += path("M60 324H574", stroke=linear(*grades, x1=60, x2=574, y2=0, user=True), width=5)
    return drawn + path("M566 310L590 324L566 338Z", PINK)


def draw_bars():
    drawn = room(GREEN, GOLD)
    for y, sign, colour, share, fill in (
        (50, "cards", CYAN, 0.72, "url(#g-neonc)"),
        (200, "spark", GOLD, 1, "url(#g-neong)"),
    ):
        drawn += (
            glass(40, y, 560, 112, 18)
            + tile(58, y + 24, 64, sign, colour)
            + gauge(144, y + 46, 330, share, fill, 22)
            + "".join(path(f"M{144 + i * 82.5:g} {y + 40}v34", stroke=INK, width=3, opacity=0.5) for i in (1, 2, 3))
            + gift(540, y + 70, 1.05, PINK if share == 1 else VIOLET)
        )
    return drawn + tap(556, 286, 0.66)


def draw_themes():
    """The decks of three themes, of which the first is chosen."""
    drawn = room(PINK, VIOLET)
    cards = ("S", 4), ("A", 3), ("R", 12), ("A", 2), ("B", 5)
    for theme in range(3):
        y, is_chosen = 20 + theme * 110, theme == 0
        drawn += glass(24, y, 592, 102, 14)
        if is_chosen:
            drawn += ring(24, y, 592, 102, 14)
        for i, who in enumerate(GROUPS["orchard"]):
            drawn += small_card(40 + i * 74, y + 7, who, *cards[(i + theme) % 5], 0.68, theme)
        drawn += button(432, y + 28, 104, "check", "primary" if is_chosen else "second", 46)
        drawn += icon("lock", 556, y + 33, 36, GOLD if is_chosen else COLOURS["faint"])
    return drawn


def draw_burning():
    return lanes(
        level=3,
        notes=[("tap", 1, 0.34), ("star", 2, 0.5), ("tap", 3, 0.62), ("tap", 0, 0.76)],
        hits=[(1, PINK, 0.3)],
        pressed=(1,),
        more=lambda screen: screen.draw_wings(568, 96, 3, 0.8, 1.3),
    ) + "".join(
        placed(14 + i * 30, 40 + i * 8, 1, small_card(0, 0, who, grade, level, 0.9, 1), -10 + i * 7)
        for i, (who, grade, level) in enumerate((("dex", "B", 5), ("marisol", "A", 3), ("pomelline", "S", 4)))
    )


def draw_book():
    drawn = room(VIOLET, GOLD)
    cover = "M320 330C250 304 120 304 34 322V56C120 36 250 36 320 64C390 36 520 36 606 56V322C520 304 390 304 320 330Z"
    left = "M320 322C250 296 120 296 40 312V48C120 30 250 30 320 58Z"
    right = "M320 322C390 296 520 296 600 312V48C520 30 390 30 320 58Z"
    drawn += path(cover, INK, INK, 10, 0.5)
    drawn += path(left, linear((0, "#3A2F86"), (0.9, "#2A2163"), (1, "#120E34"), x2=1, y2=0), "#8A7AE0", 2.4)
    drawn += path(right, linear((0, "#120E34"), (0.1, "#2A2163"), (1, "#3A2F86"), x2=1, y2=0), "#8A7AE0", 2.4)
    for x, y, who, theme in (
        (66, 70, "pomelline", 2),
        (190, 78, "dex", 2),
        (344, 78, "quillon", 2),
        (468, 70, "marisol", 1),
    ):
        drawn += live_card(x, y, who, theme, 0.50)
    for x, y in ((80, 252), (204, 260), (358, 260), (482, 252)):
        drawn += bar(x, y, 86, 9, "#F5F3FF", 0.5)
    return drawn + path("M320 58V322", stroke=INK, width=4, opacity=0.6)


def draw_switches():
    return (
        room(PINK, CYAN)
        + live_card(60, 30, "ilsabet", 1, 0.94)
        + glass(306, 64, 296, 104, 18)
        + tile(326, 84, 64, "cards", CYAN)
        + bar(408, 110, 74, 12, "#F5F3FF", 0.8)
        + toggle(510, 97)
        + glass(306, 192, 296, 104, 18)
        + tile(326, 212, 64, "image", VIOLET)
        + bar(408, 238, 60, 12, "#F5F3FF", 0.8)
        + toggle(510, 225, False)
    )


def draw_lead():
    return (
        hall(640, 360, 236)
        + placed(320, 70, 1, glow(0, 0, 200, VIOLET, 0.7))
        + live_card(112, 96, "norrin", 1, 0.60)
        + live_card(392, 96, "vessaly", 1, 0.60)
        + glow(320, 190, 180, "#FFB8E0", 0.7)
        + live_card(232, 48, "ilsabet", 1, 0.78)
        + seal(420, 58, 22, "url(#g-gold)", "star", 28, lift=1)
    )
