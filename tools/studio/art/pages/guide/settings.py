"""Settings."""

import math

import kit
from kit import COLOURS, icon, rectangle, ring, tap
from pages.pictures import portrait
from pages.pieces import arrow, bar, device, gauge, glass, number, played, room, seal, signature, tile, toggle, waves
from pages.shapes import CYAN, GOLD, GREEN, PINK, VIOLET, confetti, dust, ellipse, glow, kestrel, linear, path, placed
from pages.stages import hall, neon_kestrel
from play_screen import TAP


def setting_row(y, sign, colour, control):
    """control = what stands at the right."""
    return (
        glass(60, y, 520, 74, 14)
        + tile(72, y + 12, 50, sign, colour)
        + bar(140, y + 31, 114.4, 12, "#F5F3FF", 0.8)
        + control
    )


def choice_row(y, count, chosen, draw):
    """Several fields, one of them chosen; draw(i, x, y, colour) draws what stands in the middle of each."""
    wide = 198 / count
    drawn = kit.inset(354, y, 206, 46, 12)
    for i in range(count):
        if i == chosen:
            drawn += rectangle(358 + i * wide, y + 4, wide - 4, 38, 9, "url(#g-cyan)")
        drawn += draw(i, 356 + (i + 0.5) * wide, y + 23, COLOURS["ink" if i == chosen else "muted"])
    return drawn


def draw_general():
    def language(i, x, y, colour):
        return kit.text(x, y + 7, "Aあ文"[i], 20, 700, colour, "middle")

    def order(i, x, y, colour):
        return icon(("people", "note")[i], x - 13, y - 13, 26, colour)

    return (
        room(CYAN, VIOLET)
        + setting_row(34, "globe", CYAN, choice_row(48, 3, 1, language))
        + setting_row(126, "sort", GOLD, choice_row(140, 2, 0, order))
        + setting_row(218, "horn", PINK, toggle(492, 237))
    )


def draw_cache():
    """Files that fade from the disk."""
    files = (
        (PINK, "note", 1),
        (CYAN, "image", 1),
        (VIOLET, "note", 0.5),
        (GOLD, "image", 0.32),
        (GREEN, "note", 0.2),
        (PINK, "image", 0.12),
    )
    shown = glow(195, 160, 150, CYAN, 0.5)
    for i, (colour, sign, opacity) in enumerate(files):
        x, y = 98 + i % 3 * 68, 88 + i // 3 * 62
        shown += rectangle(x, y, 56, 48, 9, colour, f'opacity="{opacity:g}"')
        shown += icon(sign, x + 14, y + 10, 28, "#fff", opacity)
    waste = (
        glow(0, 0, 120, GREEN, 0.6)
        + rectangle(-62, -62, 124, 124, 28, "url(#g-second)", f'stroke="{GREEN}" stroke-width="3"')
        + icon("trash", -40, -42, 80, "#A5F7CE")
    )
    return (
        room(GREEN, CYAN)
        + device(70, 60, 250, 206, 18, shown)
        + gauge(70, 292, 250, 0.28, "url(#g-green)", 20)
        + arrow(376, 166, 0.9, GREEN)
        + placed(506, 172, 1, waste)
        + dust(20, 620, 300, 4, ("#fff", "#A5F7CE"), largest=8, left=400, top=40)
    )


def ear_bud(x, side):
    edge = "#4A4480"
    drawn = (
        glow(0, 0, 110, CYAN, 0.5)
        + path(
            "M8 18L22 104C23 112 14 116 8 112C2 108 -4 60 -12 26Z",
            linear((0, "#F5F3FF"), (1, "#9A92D8"), x2=1),
            edge,
            2.4,
        )
        + ellipse(
            0, 0, 40, 36, linear((0, "#FFFFFF"), (1, "#B4ADE6"), x2=0.7), more=f'stroke="{edge}" stroke-width="2.4"'
        )
        + path("M-34 -14C-52 -16 -56 16 -36 18Z", linear((0, edge), (1, "#1E1A42")))
        + ellipse(10, -8, 13, 11, CYAN, 0.9)
        + path("M-14 -22C-6 -28 6 -28 14 -24", stroke="#fff", width=4)
    )
    return f'<g transform="translate({x} 122) scale({side} 1)">{drawn}</g>'


def draw_buds():
    note = path("M-10 16V-16L14 -21V10", stroke="#fff", width=4) + ellipse(-16, 17, 7.5, 6) + ellipse(8, 11, 7.5, 6)
    return (
        room(CYAN, VIOLET)
        + ear_bud(214, 1)
        + ear_bud(426, -1)
        + waves(142, 122, -1, CYAN, 0.8)
        + waves(498, 122, 1, CYAN, 0.8)
        + placed(320, 118, 1.5, note)
        + glass(186, 262, 268, 72, 18)
        + tile(202, 274, 48, "phones", CYAN)
        + toggle(362, 280)
    )


def sound_wave(y, heights, beats, colour, opacity, faint):
    """heights = half the height of each bar; beats = the numbers of those that stand out in that colour."""
    drawn = ""
    for i, half in enumerate(heights):
        paint, strength = (colour, opacity) if i in beats else (VIOLET, faint)
        drawn += rectangle(54 + i * 12.6, y - half, 6.6, 2 * half, 3, paint, f'opacity="{strength:g}"')
    return drawn


def draw_timing():
    """Notes that come late, and the slider that mends it."""

    def notes(screen):
        for i, x in enumerate((220, 394, 568, 742, 916)):
            screen.draw_note("tap", x + (0 if i < 2 else 26), 236, 122)

    beats = range(5, 43, 10)
    heights = [9 + 46 * abs(math.sin(i * 0.63)) * (1.1 if i in beats else 0.55) for i in range(43)]
    drawn = (
        room(PINK, CYAN)
        + glass(34, 34, 572, 196, 18)
        + sound_wave(134, heights, beats, PINK, 1, 0.55)
        + played(notes)
        + glass(34, 248, 572, 84, 18)
        + placed(120, 284, 1.25, kit.slider(0, 0, 320, 0.25, steps=5))
    )
    for step in range(5):
        drawn += number(120 + step * 100, 322, step, 15, CYAN if step == 1 else COLOURS["muted"])
    return drawn


def draw_display():
    """A stage with and without effects, and notes in three sizes."""

    def notes(screen):
        for i, width in enumerate((104, 150, 206)):
            screen.draw_note("tap", 260 + i * 290, 440, width)

    rich = hall(240, 140, 96, count=5) + neon_kestrel(120, 36, 0.95) + confetti(22, 240, 100, 3, 0.6)
    plain = (
        rectangle(0, 0, 240, 140, 0, "#1E1850")
        + rectangle(0, 104, 240, 40, 0, "#2A2163")
        + kestrel(120, 36, 0.95, "#6A5FC0")
    )
    drawn = (
        room(VIOLET, PINK)
        + device(60, 30, 240, 140, 14, placed(60, 30, 1, rich))
        + device(340, 30, 240, 140, 14, placed(340, 30, 1, plain))
        + seal(288, 158, 17, "url(#g-gold)", "star", 22, lift=1)
        + seal(568, 158, 17, "url(#g-green)", "power", 22)
        + glass(34, 190, 572, 142, 18)
        + played(notes)
    )
    for i in range(3):
        drawn += ellipse(146 + i * 163, 314, 5, fill=CYAN if i == 1 else COLOURS["bright_line"])
    return drawn + ring(246, 202, 128, 98, 14)


def draw_taps():
    """Eight taps to the beat, of which five are done, and how far they lie from it."""

    def taps(screen):
        screen.box(60, 330, 1016, 8, "#fff", 4)
        for i in range(8):
            x, is_done = 116 + i * 129, i < 5
            if is_done:
                screen.draw_hit(x, 334, 70, GOLD if i == 2 else CYAN, 0.34)
            place = f'transform="translate({x} 336) scale(.92)" stroke-opacity="{1 if is_done else 0.45:g}"'
            screen.path(TAP, CYAN if is_done else "none", 1, "#fff", 5, place)

    beats = range(1, 43, 6)
    heights = [26 if i in beats else 6 + 8 * abs(math.sin(i)) for i in range(43)]
    row = played(taps)
    for i in range(8):
        row += number(65 + i * 72.6, 240, i + 1, 19, CYAN if i < 5 else COLOURS["faint"])
    drawn = (
        room(CYAN, VIOLET)
        + glow(320, 130, 330, CYAN, 0.4, 120)
        + sound_wave(60, heights, beats, CYAN, 0.9, 0.4)
        + f'<g transform="translate(0 -36)">{row}{tap(356, 204, 0.95)}</g>'
        + glass(90, 262, 460, 70, 18)
        + kit.inset(130, 290, 380, 14, 7)
    )
    for late in (18, 34, 41, 52, 27):
        drawn += ellipse(320 + late, 297, 8, fill=CYAN, opacity=0.55)
    return (
        drawn
        + path("M320 278V316", stroke="#fff", width=3, opacity=0.6)
        + path("M354 274l-9 -12h18z", GOLD)
        + icon("swap", 102, 286, 22, COLOURS["muted"])
    )


def draw_voice():
    return (
        room(PINK, GOLD)
        + glow(190, 180, 230, PINK, 0.6)
        + portrait(176, 172, 122, "ilsabet", "#FF8CBF", 1, 5)
        + waves(292, 146, 1, "#FF8CBF")
        + glass(396, 62, 210, 100, 18)
        + tile(412, 80, 64, "volume", PINK)
        + toggle(514, 94)
        + glass(396, 196, 210, 100, 18)
        + tile(412, 214, 64, "pencil", GOLD)
        + toggle(514, 228)
        + signature(96, 278, 1.16)
    )
