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
    drawn = room(PINK, CYAN)
    for i, (kind, x, size, colour) in enumerate(
        (("rp", 62, 132, VIOLET), ("headphone", 242, 156, GREEN), ("diamond", 444, 132, CYAN))
    ):
        drawn += (
            glow(x + size / 2, 166, 130, colour, 0.7)
            + ellipse(x + size / 2, 272, 74, 13, INK, 0.5)
            + currency(kind, x, 166 - size / 2, size)
        )
    return (
        drawn
        + "".join(
            currency(kind, x, y, size)
            for kind, x, y, size in (
                ("rp", 40, 228, 46),
                ("rp", 164, 216, 54),
                ("headphone", 222, 238, 44),
                ("headphone", 384, 234, 48),
                ("diamond", 424, 236, 44),
                ("diamond", 552, 222, 52),
            )
        )
        + dust(26, 640, 320, 6, largest=7)
    )


def draw_days():
    drawn = (
        room(GOLD, PINK)
        + glass(40, 40, 330, 282, 18)
        + rectangle(40, 40, 330, 52, 18, "url(#g-primary)")
        + "".join(rectangle(x, 26, 12, 34, 6, "#F5F3FF") for x in (106, 290))
    )
    for i in range(12):
        x, y = 58 + i % 4 * 76, 106 + i // 4 * 70
        drawn += (
            rectangle(x, y, 66, 60, 10, INK if i != 6 else "#2F3A7A", 'opacity=".55"' if i != 6 else "")
            + currency(("rp", "headphone", "rp", "diamond")[i % 4], x + 16, y + 8, 34)
            + (
                placed(
                    x + 50,
                    y + 46,
                    1,
                    ellipse(0, 0, 12, fill="url(#g-green)") + icon("check", -8, -8, 16, COLOURS["ink"]),
                )
                if i < 6
                else ""
            )
            + (ring(x, y, 66, 60, 10) if i == 6 else "")
        )
    return drawn + "".join(
        glass(396, 40 + i * 98, 206, 86, 16)
        + tile(410, 53 + i * 98, 60, sign, colour)
        + bar(484, 70 + i * 98, 80, 12, "#F5F3FF", 0.8)
        + bar(484, 90 + i * 98, 54, 8)
        + placed(596, 46 + i * 98, 1, kit.dot(0, 0, 9))
        for i, (sign, colour) in enumerate((("mission", GREEN), ("horn", PINK), ("gift", GOLD)))
    )


def draw_levels():
    drawn = room(CYAN, PINK)
    for i, (count, colour, paint) in enumerate(((4, GREEN, "green"), (7, CYAN, "cyan"), (13, PINK, "primary"))):
        x = 40 + i * 192
        drawn += (
            glass(x, 44, 176, 270, 18)
            + clip(
                box(x + 12, 58, 152, 160, 12),
                rectangle(x + 12, 58, 152, 160, 0, "#0F0C2A")
                + "".join(
                    path(
                        polygon(
                            (x + 88 + (lane - count / 2 + 0.07) * 10 / count * 2, 58),
                            (x + 88 + (lane + 1 - count / 2 - 0.07) * 10 / count * 2, 58),
                            (x + 88 + (lane + 1 - count / 2 - 0.07) * 148 / count, 218),
                            (x + 88 + (lane - count / 2 + 0.07) * 148 / count, 218),
                        ),
                        linear((0, colour, 0.1), (1, colour, 0.75)),
                    )
                    for lane in range(count)
                ),
            )
            + rectangle(x + 12, 200, 152, 4, 2, "#fff")
        )
        for lane in range(3):
            drawn += placed(
                x + 44 + lane * 44,
                262,
                1,
                path(
                    star(0, 0, 19, 9.4),
                    "url(#g-gold)" if lane < 3 - i else "#fff",
                    "#7A3A08" if lane < 3 - i else None,
                    2,
                    1 if lane < 3 - i else 0.18,
                ),
            )
    return drawn + placed(512, 138, 1, ellipse(0, 0, 42, fill=INK, opacity=0.82) + icon("lock", -24, -25, 48, "#fff"))


def flag(x, y, size, colour=GOLD):
    return placed(
        x,
        y,
        size,
        path("M0 60V-60", stroke="#F5F3FF", width=8)
        + path("M4 -58C30 -76 50 -40 86 -56V4C50 20 30 -16 4 2Z", linear((0, "#FFE7A6"), (1, colour)), "#7A3A08", 2)
        + path(star(44, -28, 17, 8), "#7A3A08"),
    )


def draw_challenge():
    return (
        room(PINK, GOLD)
        + jacket("bloom", 44, 62, 220, 18)
        + flag(214, 92, 0.88)
        + number(300, 128, "1,650,000", 42, "#FFE7A6", "start")
        + gauge(300, 152, 296, 0.84, "url(#g-neong)", 20)
        + "".join(
            ellipse(316 + i * 42, 220, 15, fill=PINK if i < 2 else "#fff", opacity=1 if i < 2 else 0.2)
            for i in range(3)
        )
        + gift(540, 276, 1.3)
    )


def draw_rehearsal():
    def show(screen):
        screen.draw_wings(568, 120, 0, 0.04, 1.6, True)

    return (
        lanes(9, 0.2, **HOLDING)
        + played(10, show)
        + glass(150, 276, 340, 66, 18, 0.95)
        + tile(166, 286, 46, "swap", CYAN)
        + price("headphone", 250, 288, 42, "−1", 22)
        + toggle(402, 292)
    )


def draw_mail():
    drawn = room(PINK, CYAN)
    for i, (kind, is_new) in enumerate((("rp", 1), ("headphone", 1), ("diamond", 0))):
        y = 34 + i * 102
        drawn += (
            glass(50, y, 540, 88, 16)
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
    drawn = (
        room(RED, GOLD)
        + glass(40, 36, 560, 200, 18)
        + "".join(
            placed(64 + i * 58, 58, 1, small_card(0, 0, who, "CBACBABCA"[i], 1 + i % 4, 1.06))
            for i, who in enumerate(("emeric", "quillon", "wrenna", "lucan", "bastian", "fenrisa", "marisol", "rook"))
        )
    )
    return (
        drawn
        + glass(40, 254, 560, 78, 18)
        + tile(54, 264, 58, "cards", GOLD)
        + gauge(130, 284, 300, 1, "url(#g-neong)", 20)
        + number(582, 302, "200 / 200", 22, "#FFE7A6", "end")
    )


def draw_packs():
    drawn = room(PINK, GOLD) + placed(122, 196, 0.92, card_pack("premium"), -7) + glow(240, 120, 200, "#FFB8E0", 0.6)
    for i, (who, grade, level, share) in enumerate(
        (
            ("hanae", "R", 1, 0.06),
            ("norrin", "S", 1, 0.16),
            ("dex", "A", 1, 0.34),
            ("wrenna", "B", 1, 0.7),
            ("emeric", "C", 1, 1),
        )
    ):
        x = 232 + i * 78
        drawn += (
            small_card(x, 58, who, grade, level, 0.78)
            + rectangle(x + 18, 326 - 120 * share, 36, 120 * share, 7, f"url(#gr-{grade})")
            + rectangle(x + 8, 326, 56, 4, 2, "#fff", 'opacity=".4"')
        )
    return drawn


def draw_all():
    drawn = room(GOLD, CYAN) + glow(320, 176, 230, GOLD, 0.6)
    for circle, (reach, count) in enumerate(((146, 9), (246, 14))):
        for i in range(count):
            angle = i / count * 6.283 + circle * 0.2
            x, y = 320 + reach * 1.14 * math.cos(angle), 180 + reach * 0.66 * math.sin(angle)
            drawn += (
                portrait(
                    round(x),
                    round(y),
                    25 - circle * 3,
                    FACES[(i * 3 + circle) % 10],
                    ("#6A63B8", CYAN, PINK, GOLD)[(i + circle) % 4],
                    width=2.4,
                )
                if -20 < y < 380
                else ""
            )
    return drawn + placed(320, 176, 0.72, slant_star())


def draw_exchange():
    return (
        room(CYAN, GOLD)
        + jacket("noise", 40, 70, 200, 18)
        + rectangle(40, 70, 200, 200, 18, INK, 'opacity=".45"')
        + jacket("fold", 400, 70, 200, 18)
        + ring(400, 70, 200, 200, 18, GOLD)
        + placed(
            320, 150, 1.9, f'<g transform="translate(-24 -24) scale(2)">{kit.ICONS["swap"].replace("@", "#F5F3FF")}</g>'
        )
        + price("diamond", 276, 240, 46, "10", 26)
        + glass(220, 296, 200, 44, 14)
        + icon("clock", 236, 305, 26, GOLD)
        + gauge(274, 312, 128, 0.8, "url(#g-neong)", 12)
    )


def draw_alive():
    return (
        room(PINK, VIOLET)
        + glow(210, 180, 250, PINK, 0.7)
        + live_card(100, 26, "tamsa", 2, 0.98)
        + signature(150, 268, 1.02, "#FFF3D0")
        + "".join(
            glass(392, 44 + i * 96, 190, 82, 16)
            + tile(408, 56 + i * 96, 58, sign, colour)
            + waves(482, 85 + i * 96, 1, colour, 0.5)
            for i, (sign, colour) in enumerate((("pencil", GOLD), ("volume", PINK), ("film", CYAN)))
        )
    )


def draw_today():
    return (
        room(PINK, GOLD)
        + jacket("sugar", 38, 58, 232, 20)
        + ring(38, 58, 232, 232, 20, GOLD)
        + placed(258, 66, 1, path(star(0, 0, 30, 14), "url(#g-gold)", "#7A3A08", 3))
        + "".join(
            rectangle(306, 70 + i * 70, 296, 56, 16, "url(#g-primary)" if i == 0 else "url(#g-second)")
            + icon("play", 326, 84 + i * 70, 28, COLOURS["ink"] if i == 0 else COLOURS["muted"])
            + rectangle(452, 79 + i * 70, 136, 38, 19, "#1C0B30", 'opacity=".85"')
            + price(kind, 466, 82 + i * 70, 32, amount, 19)
            for i, (kind, amount) in enumerate((("headphone", "−3"), ("headphone", "−3"), ("rp", "−1,000")))
        )
    )
