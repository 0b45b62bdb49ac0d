"""The small pictures of the help popups."""

import kit
from artists.groups import GROUP
from kit import COLOURS, emblem, rectangle, ring, tap
from pages.files import Picture
from pages.pictures import portrait, small_card
from pages.pieces import GROUPS, gauge, gift, glass, grade_shield, ring_gauge, room, seal
from pages.shapes import CYAN, GOLD, GREEN, INK, PINK, VIOLET, ellipse, glow, path, placed


def draw_group():
    drawn = room(VIOLET, "#C6F24A", 480, 270)
    for i, group in enumerate(GROUP):
        x = 56 + i * 92
        is_chosen = i == 1
        colour = GROUP[group]["colour"]
        drawn += (
            glow(x, 135, 110, colour, 0.8)
            + ellipse(x, 135, 50, fill=INK)
            + ellipse(x, 135, 50, fill="none", more=f'stroke="{colour}" stroke-width="5"')
            + emblem(group, x - 34, 101, 68)
            if is_chosen
            else ellipse(x, 135, 36, fill=INK, opacity=0.6)
            + ellipse(x, 135, 36, fill="none", more=f'stroke="{COLOURS["bright_line"]}" stroke-width="2.4"')
            + emblem(group, x - 23, 112, 46, "#8A84C8")
        )
    return drawn + tap(168, 176, 0.72)


def draw_face():
    drawn = room(PINK, CYAN, 480, 270)
    for x, who, radius, is_chosen in ((92, "quillon", 58, 0), (388, "dex", 58, 0), (240, "pomelline", 80, 1)):
        drawn += (
            (glow(x, 135, 150, CYAN, 0.7) if is_chosen else "")
            + portrait(x, 135, radius, who, CYAN if is_chosen else COLOURS["bright_line"], width=7 if is_chosen else 3)
            + ("" if is_chosen else ellipse(x, 135, radius + 4, fill=INK, opacity=0.38))
        )
    return drawn + seal(298, 78, 18, "url(#g-cyan)", "check", 24)


def draw_grade():
    drawn = room(CYAN, GOLD, 480, 270) + glass(24, 28, 260, 214, 16)
    for i in range(6):
        drawn += small_card(
            42 + i % 3 * 78,
            42 + i // 3 * 97,
            GROUPS["comet"][i % 3],
            "SABA B"[i] if i != 4 else "C",
            (4, 3, 2, 1, 0, 2)[i],
            0.66,
            i // 3,
            is_faint=i == 4,
        )
    return (
        drawn
        + glow(382, 135, 110, GOLD, 0.6)
        + ring_gauge(382, 135, 66, 0.75, "url(#g-gold)", 17)
        + grade_shield(382, 135, "S", 1.66)
    )


def draw_points():
    drawn = room(GREEN, PINK, 480, 270)
    for x, y, turn, who, grade in (
        (36, 22, -10, "tamsa", "A"),
        (120, 10, -2, "jorund", "B"),
        (204, 20, 7, "fenrisa", "S"),
    ):
        drawn += placed(x, y, 1, small_card(0, 0, who, grade, 3, 0.88), turn)
    return (
        drawn
        + "".join(
            path(
                f"M{x:g} {146:g}C{x:g} {176:g} {x + 20:g} {180:g} {x + 30:g} {196:g}",
                stroke=CYAN,
                width=4,
                more='stroke-dasharray="1 9"',
            )
            for x in (80, 160, 246)
        )
        + gauge(36, 206, 326, 0.82, "url(#g-neonc)", 26)
        + gift(416, 222, 1.35, PINK)
        + glow(318, 219, 40, "#fff", 0.7)
    )


def draw_equip():
    return room(PINK, CYAN, 480, 270) + placed(
        96,
        -6,
        1.2,
        "".join(kit.empty_slot(14 + i * 74, 132, 0.68, "comet") for i in range(3))
        + small_card(14, 132, "wrenna", "A", 3, 0.68)
        + small_card(88, 132, "emeric", "B", 4, 0.68)
        + ring(162, 132, 62.6, 88.4, 7)
        + path("M150 60C170 66 186 80 192 104", stroke="#D9F6FF", width=4, more='stroke-dasharray="1 9"')
        + placed(128, 14, 1, glow(40, 56, 80, GOLD, 0.7) + small_card(0, 0, "kitsel", "S", 4, 0.78), 12),
    )


def four_cards(themes, colours, is_lit):
    """Each in its theme; light joins them when it is the same one. Its colour is no grade's."""
    drawn = room(*(colours if is_lit else (VIOLET, CYAN)), 240, 270) + (
        glow(120, 135, 150, colours[0], 0.85) if is_lit else ""
    )
    for i, who in enumerate(("saffira", "rook", "oriah", "lucan")):
        drawn += placed(
            34 + i % 2 * 92,
            20 + i // 2 * 120,
            1,
            (
                "".join(
                    rectangle(
                        -away,
                        -away,
                        79 + 2 * away,
                        112 + 2 * away,
                        8 + away,
                        "none",
                        f'stroke="#FFFFFF" stroke-width="{line:g}" opacity="{opacity:g}"',
                    )
                    for away, line, opacity in ((5, 14, 0.22), (3, 7, 0.9))
                )
                if is_lit
                else ""
            )
            + small_card(0, 0, who, "A", 0, 0.86, themes[i]),
        )
    return drawn


def draw_from():
    return four_cards((0, 1, 2, 3), None, False)


def draw_to():
    return four_cards((1, 1, 1, 1), (PINK, VIOLET), True) + seal(
        120, 135, 23, "url(#g-primary)", "spark", 30, ink="#fff"
    )


PICTURES = [
    Picture("help/profile-group", 480, 270, draw_group, sharp=2),
    Picture("help/profile-face", 480, 270, draw_face, sharp=2),
    Picture("help/collection-grade", 480, 270, draw_grade, sharp=2),
    Picture("help/collection-points", 480, 270, draw_points, sharp=2),
    Picture("help/deck-equip", 480, 270, draw_equip, sharp=2),
    Picture("help/deck-theme-from", 240, 270, draw_from, sharp=2),
    Picture("help/deck-theme-to", 240, 270, draw_to, sharp=2),
]
