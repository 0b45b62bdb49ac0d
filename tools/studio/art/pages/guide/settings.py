"""Settings."""

import math

import kit
from kit import COLOURS, icon, rectangle, ring, tap
from pages.pictures import portrait
from pages.pieces import arrow, bar, device, gauge, glass, number, played, room, seal, signature, tile, toggle, waves
from pages.shapes import CYAN, GOLD, GREEN, PINK, VIOLET, confetti, dust, ellipse, glow, kestrel, linear, path, placed
from pages.stages import hall, neon_kestrel
from play_screen import TAP


def setting_row(x, y, width, sign, colour, right, height=74):
    return (
        glass(x, y, width, height, 14)
        + tile(x + 12, y + 12, height - 24, sign, colour)
        + bar(x + height + 6, y + height / 2 - 6, width * 0.22, 12, "#F5F3FF", 0.8)
        + right
    )


def choice_row(x, y, width, count, chosen, draw):
    fields = "".join(
        (
            rectangle(x + 4 + i * (width - 8) / count, y + 4, (width - 8) / count - 4, 38, 9, "url(#g-cyan)")
            if i == chosen
            else ""
        )
        + draw(
            i, x + 4 + (i + 0.5) * (width - 8) / count - 2, y + 23, COLOURS["ink"] if i == chosen else COLOURS["muted"]
        )
        for i in range(count)
    )
    return kit.inset(x, y, width, 46, 12) + fields


def draw_general():
    return (
        room(CYAN, VIOLET)
        + setting_row(
            60,
            34,
            520,
            "globe",
            CYAN,
            choice_row(
                354, 48, 206, 3, 1, lambda i, x, y, colour: kit.text(x, y + 7, "Aあ文"[i], 20, 700, colour, "middle")
            ),
        )
        + setting_row(
            60,
            126,
            520,
            "sort",
            GOLD,
            choice_row(
                354, 140, 206, 2, 0, lambda i, x, y, colour: icon(("people", "note")[i], x - 13, y - 13, 26, colour)
            ),
        )
        + setting_row(60, 218, 520, "horn", PINK, toggle(492, 237))
    )


def draw_cache():
    return (
        room(GREEN, CYAN)
        + device(
            70,
            60,
            250,
            206,
            18,
            glow(195, 160, 150, CYAN, 0.5)
            + "".join(
                rectangle(98 + i % 3 * 68, 88 + i // 3 * 62, 56, 48, 9, colour, f'opacity="{opacity:g}"')
                + icon(sign, 112 + i % 3 * 68, 98 + i // 3 * 62, 28, "#fff", opacity)
                for i, (colour, sign, opacity) in enumerate(
                    (
                        (PINK, "note", 1),
                        (CYAN, "image", 1),
                        (VIOLET, "note", 0.5),
                        (GOLD, "image", 0.32),
                        (GREEN, "note", 0.2),
                        (PINK, "image", 0.12),
                    )
                )
            ),
        )
        + gauge(70, 292, 250, 0.28, "url(#g-green)", 20)
        + arrow(376, 166, 0.9, GREEN)
        + placed(
            506,
            172,
            1,
            glow(0, 0, 120, GREEN, 0.6)
            + rectangle(-62, -62, 124, 124, 28, "url(#g-second)", f'stroke="{GREEN}" stroke-width="3"')
            + icon("trash", -40, -42, 80, "#A5F7CE"),
        )
        + dust(20, 620, 300, 4, ("#fff", "#A5F7CE"), largest=8, left=400, top=40)
    )


def ear_bud(x, y, side):
    return '<g transform="translate(%g %g) scale(%g 1)">%s</g>' % (
        x,
        y,
        side,
        glow(0, 0, 110, CYAN, 0.5)
        + path(
            "M8 18L22 104C23 112 14 116 8 112C2 108 -4 60 -12 26Z",
            linear((0, "#F5F3FF"), (1, "#9A92D8"), x2=1),
            "#4A4480",
            2.4,
        )
        + ellipse(
            0, 0, 40, 36, linear((0, "#FFFFFF"), (1, "#B4ADE6"), x2=0.7), more='stroke="#4A4480" stroke-width="2.4"'
        )
        + path("M-34 -14C-52 -16 -56 16 -36 18Z", linear((0, "#4A4480"), (1, "#1E1A42")))
        + ellipse(10, -8, 13, 11, CYAN, 0.9)
        + path("M-14 -22C-6 -28 6 -28 14 -24", stroke="#fff", width=4),
    )


def draw_buds():
    return (
        room(CYAN, VIOLET)
        + ear_bud(214, 122, 1)
        + ear_bud(426, 122, -1)
        + waves(142, 122, -1, CYAN, 0.8)
        + waves(498, 122, 1, CYAN, 0.8)
        + placed(
            320,
            118,
            1.5,
            path("M-10 16V-16L14 -21V10", stroke="#fff", width=4) + ellipse(-16, 17, 7.5, 6) + ellipse(8, 11, 7.5, 6),
        )
        + glass(186, 262, 268, 72, 18)
        + tile(202, 274, 48, "phones", CYAN)
        + toggle(362, 280)
    )


def draw_timing():
    def show(screen):
        for i, x in enumerate((220, 394, 568, 742, 916)):
            screen.draw_note("tap", x + (0 if i < 2 else 26), 236, 122)

    sound = "".join(
        rectangle(
            54 + i * 12.6,
            134 - loud,
            6.6,
            2 * loud,
            3,
            PINK if i % 10 == 5 else VIOLET,
            f'opacity="{1 if i % 10 == 5 else 0.55:g}"',
        )
        for i in range(43)
        for loud in (9 + 46 * abs(math.sin(i * 0.63)) * (1.1 if i % 10 == 5 else 0.55),)
    )
    return (
        room(PINK, CYAN)
        + glass(34, 34, 572, 196, 18)
        + sound
        + played(6, show)
        + glass(34, 248, 572, 84, 18)
        + placed(120, 284, 1.25, kit.slider(0, 0, 320, 0.75, steps=5))
        + "".join(
            number(120 + i * 100, 322, loud, 15, CYAN if i == 3 else COLOURS["muted"])
            for i, loud in enumerate(("−2", "−1", "0", "+1", "+2"))
        )
    )


def draw_display():
    def show(screen):
        for i, width in enumerate((104, 150, 206)):
            screen.draw_note("tap", 260 + i * 290, 440, width)

    return (
        room(VIOLET, PINK)
        + device(
            60,
            30,
            240,
            140,
            14,
            placed(
                60, 30, 1, hall(240, 140, 96, count=5) + neon_kestrel(120, 36, 0.95) + confetti(22, 240, 100, 3, 0.6)
            ),
        )
        + device(
            340,
            30,
            240,
            140,
            14,
            placed(
                340,
                30,
                1,
                rectangle(0, 0, 240, 140, 0, "#1E1850")
                + rectangle(0, 104, 240, 40, 0, "#2A2163")
                + kestrel(120, 36, 0.95, "#6A5FC0"),
            ),
        )
        + seal(288, 158, 17, "url(#g-gold)", "star", 22, lift=1)
        + seal(568, 158, 17, "url(#g-green)", "power", 22)
        + glass(34, 190, 572, 142, 18)
        + played(7, show)
        + "".join(ellipse(146 + i * 163, 314, 5, fill=CYAN if i == 1 else COLOURS["bright_line"]) for i in range(3))
        + ring(246, 202, 128, 98, 14)
    )


def draw_taps():
    def show(screen):
        screen.box(60, 330, 1016, 8, "#fff", 4)
        for i in range(8):
            x = 116 + i * 129
            if i < 5:
                screen.draw_hit(x, 334, 70, CYAN if i != 2 else GOLD, 0.34)
            screen.path(
                TAP,
                "none" if i > 4 else CYAN,
                1,
                "#fff",
                5,
                f'transform="translate({x:g} 336) scale(.92)" stroke-opacity="{1 if i < 5 else 0.45:g}"',
            )

    drawn = (
        room(CYAN, VIOLET)
        + glow(320, 130, 330, CYAN, 0.4, 120)
        + "".join(
            rectangle(
                54 + i * 12.6,
                60 - loud,
                6.6,
                2 * loud,
                3,
                CYAN if i % 6 == 1 else VIOLET,
                f'opacity="{0.9 if i % 6 == 1 else 0.4:g}"',
            )
            for i in range(43)
            for loud in (26 if i % 6 == 1 else 6 + 8 * abs(math.sin(i)),)
        )
    )
    drawn += '<g transform="translate(0 -36)">%s</g>' % (
        played(8, show)
        + "".join(number(65 + i * 72.6, 240, i + 1, 19, CYAN if i < 5 else COLOURS["faint"]) for i in range(8))
        + tap(356, 204, 0.95)
    )
    return (
        drawn
        + glass(90, 262, 460, 70, 18)
        + kit.inset(130, 290, 380, 14, 7)
        + "".join(ellipse(320 + away, 297, 8, fill=CYAN, opacity=0.55) for away in (18, 34, 41, 52, 27))
        + path("M320 278V316", stroke="#fff", width=3, opacity=0.6)
        + path("M354 274l-9 -12h18z", GOLD)
        + icon("swap", 102, 286, 22, COLOURS["muted"])
    )


def draw_voice():
    return (
        room(PINK, GOLD)
        + glow(190, 180, 230, PINK, 0.6)
        + portrait(176, 172, 122, "ilsabet", "#FF8CBF", 1, 5)
        + waves(292, 146, 1, "#FF8CBF", 1)
        + glass(396, 62, 210, 100, 18)
        + tile(412, 80, 64, "volume", PINK)
        + toggle(514, 94)
        + glass(396, 196, 210, 100, 18)
        + tile(412, 214, 64, "pencil", GOLD)
        + toggle(514, 228)
        + signature(96, 278, 1.16)
    )
