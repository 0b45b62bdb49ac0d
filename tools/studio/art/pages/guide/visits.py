"""What greets somebody who enters a place for the first time."""

import math

import kit
from kit import COLOURS, currency, icon, rectangle, ring
from pages.pictures import jacket, portrait, small_card
from pages.pieces import (
    FACES,
    HOLDING,
    bar,
    button,
    gauge,
    gift,
    glass,
    lanes,
    live_card,
    number,
    played,
    price,
    room,
    signature,
    tile,
    toggle,
    waves,
)
from pages.prizes import card_pack, slant_star
from pages.shapes import (
    CYAN,
    GOLD,
    GREEN,
    INK,
    PINK,
    RED,
    VIOLET,
    box,
    clip,
    dust,
    ellipse,
    glow,
    linear,
    path,
    placed,
    polygon,
)
from pen import star


def draw_goods():
    """The three currencies."""
    drawn = room(PINK, CYAN)
    for kind, x, size, colour in (("rp", 62, 132, VIOLET), ("headphone", 242, 156, GREEN), ("diamond", 444, 132, CYAN)):
        middle = x + size / 2
        drawn += glow(middle, 166, 130, colour, 0.7) + ellipse(middle, 272, 74, 13, INK, 0.5)
        drawn += currency(kind, x, 166 - size / 2, size)
    for kind, x, y, size in (
        ("rp", 40, 228, 46),
        ("rp", 164, 216, 54),
        ("headphone", 222, 238, 44),
        ("headphone", 384, 234, 48),
        ("diamond", 424, 236, 44),
        ("diamond", 552, 222, 52),
    ):
        drawn += currency(kind, x, y, size)
    return drawn + dust(26, 640, 320, 6, largest=7)


def draw_days():
    """A calendar of gifts: six are taken, the seventh waits; beside it, what else is new each day."""
    drawn = room(GOLD, PINK) + glass(40, 40, 330, 282, 18) + rectangle(40, 40, 330, 52, 18, "url(#g-primary)")
    drawn += rectangle(106, 26, 12, 34, 6, "#F5F3FF") + rectangle(290, 26, 12, 34, 6, "#F5F3FF")
    for i in range(12):
        x, y = 58 + i % 4 * 76, 106 + i // 4 * 70
        if i == 6:
            drawn += rectangle(x, y, 66, 60, 10, "#2F3A7A")
        else:
            drawn += rectangle(x, y, 66, 60, 10, INK, 'opacity=".55"')
        drawn += currency(("rp", "headphone", "rp", "diamond")[i % 4], x + 16, y + 8, 34)
        if i < 6:
            check = ellipse(0, 0, 12, fill="url(#g-green)") + icon("check", -8, -8, 16, COLOURS["ink"])
            drawn += placed(x + 50, y + 46, 1, check)
        if i == 6:
            drawn += ring(x, y, 66, 60, 10)
    for i, (sign, colour) in enumerate((("mission", GREEN), ("horn", PINK), ("gift", GOLD))):
        y = 40 + i * 98
        drawn += glass(396, y, 206, 86) + tile(410, y + 13, 60, sign, colour)
        drawn += bar(484, y + 30, 80, 12, "#F5F3FF", 0.8) + bar(484, y + 50, 54, 8)
        drawn += placed(596, y + 6, 1, kit.dot(0, 0, 9))
    return drawn


def draw_levels():
    """Lanes and stars of each level; the highest is locked."""
    drawn = room(CYAN, PINK)
    for i, (count, colour) in enumerate(((4, GREEN), (7, CYAN), (13, PINK))):
        x = 40 + i * 192
        drawn += glass(x, 44, 176, 270, 18)
        drawn += clip(box(x + 12, 58, 152, 160, 12), few_lanes(x, count, colour))
        drawn += rectangle(x + 12, 200, 152, 4, 2, "#fff")
        for place in range(3):
            if place < 3 - i:
                small_star = path(star(0, 0, 19, 9.4), "url(#g-gold)", "#7A3A08", 2)
            else:
                small_star = path(star(0, 0, 19, 9.4), "#fff", opacity=0.18)
            drawn += placed(x + 44 + place * 44, 262, 1, small_star)
    return drawn + placed(512, 138, 1, ellipse(0, 0, 42, fill=INK, opacity=0.82) + icon("lock", -24, -25, 48, "#fff"))


def few_lanes(x, count, colour):
    """They run together far away."""
    drawn = rectangle(x + 12, 58, 152, 160, 0, "#0F0C2A")
    for lane in range(count):
        left, right = lane - count / 2 + 0.07, lane + 1 - count / 2 - 0.07
        far, near, middle = 20 / count, 148 / count, x + 88
        corners = (
            (middle + left * far, 58),
            (middle + right * far, 58),
            (middle + right * near, 218),
            (middle + left * near, 218),
        )
        drawn += path(polygon(*corners), linear((0, colour, 0.1), (1, colour, 0.75)))
    return drawn


def flag(x, y, size):
    cloth = "M4 -58C30 -76 50 -40 86 -56V4C50 20 30 -16 4 2Z"
    drawn = path("M0 60V-60", stroke="#F5F3FF", width=8)
    drawn += path(cloth, linear((0, "#FFE7A6"), (1, GOLD)), "#7A3A08", 2) + path(star(44, -28, 17, 8), "#7A3A08")
    return placed(x, y, size, drawn)


def draw_challenge():
    """A song, the points to reach, and the tries that are left."""
    drawn = (
        room(PINK, GOLD)
        + jacket("bloom", 44, 62, 220, 18)
        + flag(214, 92, 0.88)
        + number(300, 128, "1,650,000", 42, "#FFE7A6", "start")
        + gauge(300, 152, 296, 0.84, "url(#g-neong)", 20)
    )
    for i, (colour, opacity) in enumerate(((PINK, 1), (PINK, 1), ("#fff", 0.2))):
        drawn += ellipse(316 + i * 42, 220, 15, fill=colour, opacity=opacity)
    return drawn + gift(540, 276, 1.3)


def draw_rehearsal():
    def wings(screen):
        screen.draw_wings(568, 120, 0, 0.04, 1.6, True)

    return (
        lanes(0.2, **HOLDING)
        + played(wings)
        + glass(150, 276, 340, 66, 18, 0.95)
        + tile(166, 286, 46, "swap", CYAN)
        + price("headphone", 250, 288, 42, "−1", 22)
        + toggle(402, 292)
    )


def draw_mail():
    """Gifts that wait; the second one not for long."""
    drawn = room(PINK, CYAN)
    for i, kind in enumerate(("rp", "headphone", "diamond")):
        y = 34 + i * 102
        drawn += (
            glass(50, y, 540, 88)
            + rectangle(50, y + 18, 5, 52, 2.5, GOLD)
            + rectangle(70, y + 12, 64, 64, 12, INK, 'opacity=".5"')
            + currency(kind, 80, y + 22, 44)
            + bar(152, y + 26, 180 - i * 24, 13, "#F5F3FF", 0.85)
            + bar(152, y + 52, 92, 9)
            + icon("clock", 346, y + 32, 24, RED if i == 1 else COLOURS["muted"])
            + bar(376, y + 40, 42, 9, RED if i == 1 else "#CFCBF3", 0.8)
            + button(450, y + 18, 122, "gift", "cyan", 52)
        )
    return drawn


def draw_full():
    """No room for another card."""
    drawn = room(RED, GOLD) + glass(40, 36, 560, 200, 18)
    artists = "emeric", "quillon", "wrenna", "lucan", "bastian", "fenrisa", "marisol", "rook"
    for i, (who, grade) in enumerate(zip(artists, "CBACBABC")):
        drawn += placed(64 + i * 58, 58, 1, small_card(0, 0, who, grade, 1 + i % 4, 1.06))
    return (
        drawn
        + glass(40, 254, 560, 78, 18)
        + tile(54, 264, 58, "cards", GOLD)
        + gauge(130, 284, 300, 1, "url(#g-neong)", 20)
        + number(582, 302, "200 / 200", 22, "#FFE7A6", "end")
    )


def draw_packs():
    """What a pack may hold, and how often."""
    drawn = room(PINK, GOLD) + placed(122, 196, 0.92, card_pack(), -7) + glow(240, 120, 200, "#FFB8E0")
    for i, (who, grade, share) in enumerate(
        (("hanae", "R", 0.06), ("norrin", "S", 0.16), ("dex", "A", 0.34), ("wrenna", "B", 0.7), ("emeric", "C", 1))
    ):
        x, high = 232 + i * 78, 120 * share
        drawn += small_card(x, 58, who, grade, 1, 0.78)
        drawn += rectangle(x + 18, 326 - high, 36, high, 7, f"url(#gr-{grade})")
        drawn += rectangle(x + 8, 326, 56, 4, 2, "#fff", 'opacity=".4"')
    return drawn


def draw_all():
    """Everybody takes part: two circles of faces round a star."""
    drawn = room(GOLD, CYAN) + glow(320, 176, 230, GOLD)
    for circle, (away, count) in enumerate(((146, 9), (246, 14))):
        for i in range(count):
            angle = i / count * 6.283 + circle * 0.2
            x, y = 320 + away * 1.14 * math.cos(angle), 180 + away * 0.66 * math.sin(angle)
            who, rim = FACES[(i * 3 + circle) % 10], ("#6A63B8", CYAN, PINK, GOLD)[(i + circle) % 4]
            drawn += portrait(round(x), round(y), 25 - circle * 3, who, rim, width=2.4)
    return drawn + placed(320, 176, 0.72, slant_star())


def draw_exchange():
    """One song goes, another comes."""
    swap = f'<g transform="translate(-24 -24) scale(2)">{kit.ICONS["swap"].replace("@", "#F5F3FF")}</g>'
    return (
        room(CYAN, GOLD)
        + jacket("noise", 40, 70, 200, 18)
        + rectangle(40, 70, 200, 200, 18, INK, 'opacity=".45"')
        + jacket("fold", 400, 70, 200, 18)
        + ring(400, 70, 200, 200, 18, GOLD)
        + placed(320, 150, 1.9, swap)
        + price("diamond", 276, 240, 46, "10", 26)
        + glass(220, 296, 200, 44, 14)
        + icon("clock", 236, 305, 26, GOLD)
        + gauge(274, 312, 128, 0.8, "url(#g-neong)")
    )


def draw_alive():
    """A live theme card has a signature, a voice and a film."""
    drawn = (
        room(PINK, VIOLET)
        + glow(210, 180, 250, PINK, 0.7)
        + live_card(100, 26, "tamsa", 2, 0.98)
        + signature(150, 268, 1.02, "#FFF3D0")
    )
    for i, (sign, colour) in enumerate((("pencil", GOLD), ("volume", PINK), ("film", CYAN))):
        y = 44 + i * 96
        drawn += glass(392, y, 190, 82) + tile(408, y + 12, 58, sign, colour) + waves(482, y + 41, 1, colour, 0.5)
    return drawn


def draw_today():
    """The song of the day, and what each try costs."""
    drawn = room(PINK, GOLD) + jacket("sugar", 38, 58, 232, 20) + ring(38, 58, 232, 232, 20, GOLD)
    drawn += placed(258, 66, 1, path(star(0, 0, 30, 14), "url(#g-gold)", "#7A3A08", 3))
    for i, (kind, amount) in enumerate((("headphone", "−3"), ("headphone", "−3"), ("rp", "−1,000"))):
        y, is_next = 70 + i * 70, i == 0
        drawn += rectangle(306, y, 296, 56, 16, "url(#g-primary)" if is_next else "url(#g-second)")
        drawn += icon("play", 326, y + 14, 28, COLOURS["ink" if is_next else "muted"])
        drawn += rectangle(452, y + 9, 136, 38, 19, "#1C0B30", 'opacity=".85"')
        drawn += price(kind, 466, y + 12, 32, amount, 19)
    return drawn
