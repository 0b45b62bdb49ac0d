"""Playing: notes, keys, judgements and what comes of them."""

from kit import rectangle
from pages.pieces import LONG, button, glass, lanes, number, played, price, room
from pages.shapes import CYAN, GOLD, GREEN, INK, PINK, confetti, glow, linear, path, placed, polygon
from pen import mix, star
from play_screen import TAP


def draw_notes():
    return lanes(**LONG)


def key_cap(x, y, width, letter, colour, height=46):
    return (
        rectangle(x, y + 5, width, height, 9, INK)
        + rectangle(
            x,
            y,
            width,
            height,
            9,
            linear((0, mix(colour, "#2B2760", 0.55)), (1, "#2B2760")),
            f'stroke="{colour}" stroke-width="2"',
        )
        + rectangle(x + 4, y + 3, width - 8, height - 12, 6, "#fff", 'opacity=".10"')
        + number(x + width / 2, y + height / 2 + 5, letter, 20)
    )


def draw_keys():
    """The keys of the 4, 7 and 13 lanes; of the last, the upper row of the keyboard stands higher."""
    drawn = room(CYAN, PINK)
    for y, colour, letters, width in (
        (24, GREEN, "DFJK", 64),
        (124, CYAN, "SDF JKL", 60),
        (236, PINK, "ZSXDCVGBHNJM,", 40),
    ):
        x = 320 - len(letters) * (width + 6) / 2 + 3
        drawn += glow(320, y + 24, 60 + len(letters) * (width + 6) * 0.5, colour, 0.35, 70)
        for i, letter in enumerate(letters):
            drawn += key_cap(
                x + i * (width + 6),
                y + (26 if len(letters) == 13 and letter not in "SDGHJ" else 0),
                width,
                letter.replace(" ", ""),
                colour,
            ) + (
                path(f"M{x + i * (width + 6) + width / 2 - 12:g} {y + 21:g}v9h24v-9", stroke="#F5F3FF", width=3)
                if letter == " "
                else ""
            )
    return drawn


def draw_words():
    def show(screen):
        for i, (word, away, colour) in enumerate(
            (("STELLAR", 0, CYAN), ("PERFECT", -26, GOLD), ("GOOD", -62, GREEN), ("MISS", 74, "#8A86B8"))
        ):
            x = 172 + i * 264
            screen.box(
                x - 112,
                70,
                224,
                500,
                screen.linear([(0, "#2A2668", 0.2), (0.3, "#2A2668", 0.95), (1, "#120F33")]),
                18,
                1,
                'stroke="#6F6BC8" stroke-opacity=".6" stroke-width="2"',
            )
            screen.box(x - 112, 414, 224, 32, screen.linear([(0, colour, 0.0), (0.5, colour, 0.5), (1, colour, 0)]))
            screen.box(x - 112, 427, 224, 6, "#fff", 3)
            screen.path(
                TAP,
                "none",
                1,
                "#fff",
                2.6,
                f'transform="translate({x:g} 430) scale(1.7)" stroke-opacity=".5"',
            )
            if i < 3:
                screen.draw_hit(x, 430, 110, colour, 0.3 + 0.14 * i, 0.9 - 0.14 * i)
            screen.begin(f'opacity="{0.42 if i == 3 else 1:g}"')
            screen.draw_note("tap", x, 430 + away, 164, frame=5)
            screen.end()
            screen.draw_judgement(x, 186, word)

    return room(PINK, CYAN) + played(show)


def draw_fever():
    def show(screen):
        screen.ellipse(568, 320, 560, 300, screen.radial([(0, INK, 0.85), (1, INK, 0)]))
        screen.draw_wings(568, 196, 0, 0.86, 2.1)
        screen.draw_wings(568, 452, 3, 0.62, 2.1)
        for i, opacity in enumerate((1, 0.55, 0.25)):
            screen.path(
                f"M540 {284 + i * 26:g}L568 {304 + i * 26:g}L596 {284 + i * 26:g}",
                stroke="#fff",
                width=9,
                opacity=1 - i * 0.28,
            )

    return lanes(0.45, level=3) + played(show)


def draw_stars():
    drawn = room(PINK, GOLD) + glow(320, 110, 260, GOLD, 0.55, 150) + confetti(46, 640, 300, 3)
    for x, y, radius, turn in ((206, 122, 50, -10), (434, 122, 50, 10), (320, 98, 68, 0)):
        drawn += placed(
            x,
            y,
            1,
            glow(0, 0, radius * 1.8, GOLD, 0.7)
            + path(star(0, 0, radius, radius * 0.5), "#7A3A08", "#7A3A08", 13, more='transform="translate(0 4)"')
            + path(star(0, 0, radius, radius * 0.5), "url(#g-gold)", "#FFF3C8", 5)
            + path(polygon((0, -radius), (0, 0), (-radius * 0.3, -radius * 0.4)), "#fff", opacity=0.55),
            turn,
        )
    drawn += (
        glass(150, 200, 340, 124)
        + number(320, 256, "1,964,280", 38)
        + price("rp", 208, 276, 32, "+8,000", 18)
        + price("headphone", 356, 276, 32, "+2", 18)
    )
    return drawn


def draw_pause():
    return (
        lanes(dark=0.62, **LONG)
        + glass(170, 62, 300, 236, 18, 0.95)
        + button(194, 86, 252, "play", height=60)
        + button(194, 160, 252, "again", "second", 52, price("headphone", 356, 170, 32, "−1", 17))
        + button(194, 226, 252, "home", "second", 52)
    )
