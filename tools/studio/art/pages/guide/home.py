"""What is found from the lobby: profile, backdrops, missions and events."""

import kit
from kit import COLOURS, currency, emblem, icon, rectangle, ring, tap
from pages.festival import festival
from pages.files import small_copy
from pages.pictures import backdrop, large_card, portrait
from pages.pieces import arrow, bar, button, device, gauge, glass, goal_row, grade_shield, number, price, room, seal
from pages.prizes import steps, trophy
from pages.shapes import CYAN, GOLD, GREEN, INK, PINK, VIOLET, box, clip, ellipse, glow, kestrel, path, placed
from pages.tour import tour_tall


def draw_profile():
    return (
        room(VIOLET, GOLD)
        + glass(30, 34, 352, 292, 18)
        + portrait(104, 108, 50, "ysenne", GOLD, width=4)
        + bar(176, 82, 150, 15, "#F5F3FF", 0.9)
        + bar(176, 110, 94, 10)
        + rectangle(52, 184, 150, 120, 14, INK, 'opacity=".4"')
        + placed(127, 296, 0.70, trophy("gold"))
        + rectangle(212, 184, 150, 120, 14, INK, 'opacity=".4"')
        + emblem("aurora", 228, 210, 58)
        + grade_shield(324, 244, "A", 1.34)
        + large_card(412, 40, "ilsabet", "R", 27, 0.86, 3)
    )


def draw_edit():
    drawn = (
        room(CYAN, PINK)
        + glass(34, 34, 572, 92, 18)
        + kit.inset(56, 54, 420, 52, 12)
        + rectangle(56, 54, 420, 52, 12, "none", f'stroke="{CYAN}" stroke-width="2.4"')
        + bar(78, 73, 168, 14, "#F5F3FF", 0.9)
        + rectangle(256, 66, 3, 28, 1, CYAN)
        + button(492, 54, 92, "pencil", height=52)
        + glass(34, 146, 572, 180, 18)
    )
    faces = "ysenne", "pomelline", "rook", "wrenna", "hanae", "dex", "saffira", "kitsel", "tamsa", "norrin"
    for i, who in enumerate(faces):
        x, y = 96 + i % 5 * 112, 194 + i // 5 * 82
        if who == "wrenna":  # chosen
            drawn += portrait(x, y, 33, who) + ellipse(x, y, 41, fill="none", more=f'stroke="{CYAN}" stroke-width="3"')
            drawn += seal(x + 28, y - 26, 11, "url(#g-cyan)", "check", 14, edge=2)
        else:
            drawn += portrait(x, y, 33, who, "#6A63B8")
    return drawn


def draw_link():
    """The same profile on a telephone and on a computer."""
    telephone = (
        glow(102, 160, 90, PINK, 0.7)
        + portrait(102, 150, 34, "ysenne", GOLD)
        + bar(70, 206, 64, 9, "#fff", 0.8)
        + gauge(66, 232, 72, 0.7, height=9)
    )
    computer = (
        glow(512, 160, 110, PINK, 0.7)
        + portrait(470, 162, 30, "ysenne", GOLD)
        + bar(514, 146, 70, 9, "#fff", 0.8)
        + gauge(514, 170, 74, 0.7, height=9)
    )
    shield = (
        glow(0, 0, 100, CYAN, 0.8)
        + path("M-46 -56H46V12C46 42 20 58 0 68C-20 58 -46 42 -46 12Z", "url(#g-cyan)", "#fff", 4)
        + kestrel(0, -22, 0.86, COLOURS["ink"])
    )
    return (
        room(CYAN, GREEN)
        + device(38, 78, 128, 220, 20, telephone)
        + device(412, 92, 200, 142, 14, computer)
        + path("M488 236h48l12 40h-72z", "#8A86B8")
        + rectangle(456, 274, 112, 10, 5, "#CFCBF3")
        + path("M176 180H402", stroke=CYAN, width=18, opacity=0.18)
        + path("M176 180H402", stroke="#D9F6FF", width=4, more='stroke-dasharray="2 12"')
        + placed(289, 180, 1, shield)
        + seal(334, 238, 20, "url(#g-green)", "check", 26)
    )


def draw_backstore():
    drawn = room(PINK, CYAN)
    for i, group in enumerate(("comet", "orchard", "lantern", "aurora", "velvet")):
        x, y = 34 + i % 3 * 194, 28 + i // 3 * 160
        drawn += rectangle(x, y, 184, 148, 14, "url(#g-panel)") + backdrop(group, x + 6, y + 6, 172, 97, 9)
        if i in (1, 3):  # bought
            check = rectangle(-28, -14, 56, 28, 14, "url(#g-green)") + icon("check", -11, -11, 22, COLOURS["ink"])
            drawn += placed(x + 92, y + 125, 1, check)
        else:
            drawn += price("rp", x + 40, y + 109, 32, "12,000", 18)
    return (
        drawn
        + rectangle(422, 188, 184, 148, 14, "url(#g-panel)")
        + rectangle(428, 194, 172, 97, 9, INK, 'opacity=".55"')
        + icon("clock", 490, 218, 48, GOLD)
        + bar(468, 308, 92, 10)
        + ring(228, 28, 184, 148, 14)
    )


def draw_backlist():
    drawn = room(VIOLET, PINK)
    for i, (group, x, y, turn) in enumerate((("velvet", 62, 60, -5), ("orchard", 190, 88, 2), ("lantern", 330, 60, 5))):
        postcard = (
            rectangle(-8, -8, 256, 152, 14, "#F5F3FF")
            + backdrop(group, 0, 0, 240, 136, 8)
            + ellipse(0, 0, 23, fill=INK)
            + ellipse(0, 0, 19, fill="url(#g-cyan)")
            + number(0, 8, i + 1, 21, COLOURS["ink"])
        )
        drawn += placed(x, y, 1, postcard, turn)
    round_again = (
        path("M-96 -6C-60 34 60 34 96 -6", stroke=CYAN, width=14, opacity=0.2)
        + path("M-96 -6C-60 34 60 34 92 -2", stroke="#D9F6FF", width=6)
        + path("M68 -4L96 -10L102 18", stroke="#D9F6FF", width=6)
    )
    return drawn + placed(320, 300, 1, round_again)


def draw_missions():
    return (
        room(PINK, GREEN)
        + goal_row(60, 30, 520, 84, "note", PINK, 0.66, currency("diamond", 504, 46, 52), 118)
        + goal_row(60, 136, 520, 84, "cards", CYAN, 1, currency("rp", 504, 152, 52), 118)
        + goal_row(60, 242, 520, 84, "wand", GOLD, 0.3, currency("headphone", 504, 258, 52), 118)
        + seal(566, 146, 15, "url(#g-green)", "check", 20, edge=3)
    )


def draw_mission():
    return (
        room(CYAN, PINK)
        + goal_row(40, 44, 560, 100, "note", PINK, 0.6, button(466, 64, 116, "next", "second", 58), 150)
        + arrow(320, 180, 0.7, CYAN, 90)
        + goal_row(40, 214, 560, 100, "note", PINK, 1, button(466, 234, 116, "gift", "cyan", 58), 150)
        + tap(560, 290, 0.66)
    )


def draw_events():
    drawn = room(GOLD, PINK)
    for poster, x, y, turn in (
        (tour_tall(), 54, 56, -6),
        (steps(560, 780, 280, 330, 330, 62, 128, 0.84), 414, 56, 6),
        (festival(560, 780, (244, 322), 1.02, 0.42, 3, 24), 228, 30, 0),
    ):
        picture = f'<image width="180" height="250" href="{small_copy(560, 780, poster, 400)}"/>'
        framed = (
            rectangle(-6, -6, 192, 260, 16, INK, 'opacity=".4" transform="translate(0 8)"')
            + clip(box(0, 0, 180, 250, 12), picture)
            + rectangle(0, 0, 180, 250, 12, "none", 'stroke="#F5F3FF" stroke-width="3.4"')
        )
        drawn += placed(x, y, 1, framed, turn)
    for i, (colour, opacity) in enumerate((("#fff", 0.35), (CYAN, 1), ("#fff", 0.35))):
        drawn += path(f"M{282 + i * 26} 326h20 l-3 12h-20z", colour, opacity=opacity)
    return drawn
