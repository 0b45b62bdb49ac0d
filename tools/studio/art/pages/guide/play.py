"""Playing: notes, keys, judgements and what comes of them."""

from kit import rectangle
from pages.pieces import HOLDING, button, glass, lanes, number, played, price, room
from pages.shapes import CYAN, GOLD, GREEN, INK, PINK, confetti, glow, linear, path, placed, polygon
from pen import mix, star
from play_screen import TAP


def draw_notes():
    return lanes(**HOLDING)


def key_cap(x, y, width, letter, colour):
    cap = linear((0, mix(colour, "#2B2760", 0.55)), (1, "#2B2760"))
    return (
        rectangle(x, y + 5, width, 46, 9, INK)
        + rectangle(x, y, width, 46, 9, cap, f'stroke="{colour}" stroke-width="2"')
        + rectangle(x + 4, y + 3, width - 8, 34, 6, "#fff", 'opacity=".10"')
        + number(x + width / 2, y + 28, letter, 20)
    )


def draw_keys():
    """The keys of the 4, 7 and 13 lanes; of the last, the upper row of the keyboard stands higher."""
    drawn = room(CYAN, PINK)
    for y, colour, letters, width in (
        (24, GREEN, "DFJK", 64),
        (124, CYAN, "SDF JKL", 60),
        (236, PINK, "ZSXDCVGBHNJM,", 40),
    ):
        half = len(letters) * (width + 6) / 2
        drawn += glow(320, y + 24, 60 + half, colour, 0.35, 70)
        for i, letter in enumerate(letters):
            x = 323 - half + i * (width + 6)
            lower = 26 if len(letters) == 13 and letter not in "SDGHJ" else 0
            drawn += key_cap(x, y + lower, width, letter.strip(), colour)
            if letter == " ":
                drawn += path(f"M{x + width / 2 - 12:g} {y + 21}v9h24v-9", stroke="#F5F3FF", width=3)
    return drawn


def draw_words():
    """The four judgements, and how far from the line the note was."""
    judgements = ("STELLAR", 0, CYAN), ("PERFECT", -26, GOLD), ("GOOD", -62, GREEN), ("MISS", 74, "#8A86B8")

    def show(screen):
        for i, (word, away, colour) in enumerate(judgements):
            x = 172 + i * 264
            ground = screen.linear([(0, "#2A2668", 0.2), (0.3, "#2A2668", 0.95), (1, "#120F33")])
            edge = 'stroke="#6F6BC8" stroke-opacity=".6" stroke-width="2"'
            screen.box(x - 112, 70, 224, 500, ground, 18, 1, edge)
            screen.box(x - 112, 414, 224, 32, screen.linear([(0, colour, 0.0), (0.5, colour, 0.5), (1, colour, 0)]))
            screen.box(x - 112, 427, 224, 6, "#fff", 3)
            place = f'transform="translate({x} 430) scale(1.7)" stroke-opacity=".5"'
            screen.path(TAP, stroke="#fff", width=2.6, more=place)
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
        for i in range(3):  # from one to the other
            y = 284 + i * 26
            screen.path(f"M540 {y}L568 {y + 20}L596 {y}", stroke="#fff", width=9, opacity=1 - i * 0.28)

    return lanes(0.45, level=3) + played(show)


def draw_stars():
    drawn = room(PINK, GOLD) + glow(320, 110, 260, GOLD, 0.55, 150) + confetti(46, 640, 300, 3)
    for x, y, radius, turn in ((206, 122, 50, -10), (434, 122, 50, 10), (320, 98, 68, 0)):
        outline = star(0, 0, radius, radius * 0.5)
        big_star = (
            glow(0, 0, radius * 1.8, GOLD, 0.7)
            + path(outline, "#7A3A08", "#7A3A08", 13, more='transform="translate(0 4)"')
            + path(outline, "url(#g-gold)", "#FFF3C8", 5)
            + path(polygon((0, -radius), (0, 0), (-radius * 0.3, -radius * 0.4)), "#fff", opacity=0.55)
        )
        drawn += placed(x, y, 1, big_star, turn)
    return (
        drawn
        + glass(150, 200, 340, 124)
        + number(320, 256, "1,964,280", 38)
        + price("rp", 208, 276, 32, "+8,000", 18)
        + price("headphone", 356, 276, 32, "+2", 18)
    )


def draw_pause():
    return (
        lanes(0.62, **HOLDING)
        + glass(170, 62, 300, 236, 18, 0.95)
        + button(194, 86, 252, "play", height=60)
        + button(194, 160, 252, "again", "second", 52)
        + price("headphone", 356, 170, 32, "−1")
        + button(194, 226, 252, "home", "second", 52)
    )
