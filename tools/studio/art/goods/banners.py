"""The wide pictures above the pages of the store."""

import math

from goods.catalogue import picture
from goods.outlines import box, slanted
from goods.tones import TONE, WHITE
from pen import exact, mix, smooth

LIGHTS = "#FF8CBF", "#FFE7A6", "#9BEBFF"


@picture("store/banner-picks", 1672, 208)
def picks(sheet):
    ground = [(0, "#2A0E4A"), (0.4, "#8E2AA8"), (0.75, "#FF4F9A"), (1, "#7A2AC0")]
    sheet.fill(sheet.linear(ground, 0, 0, 1, 0.2))
    sheet.halo(980, 104, 460, "#FF8CBF", 0.6, 190)
    sheet.kestrel(760, 108, 3.4, "none", line=WHITE, width=3, opacity=0.25)
    sheet.streaks(620, 6)
    for x in (180, 420, 640):
        sheet.beam(x, -10, x + 120, 260, 8, 60, "#FF8CBF", 0.35)
    for x, who, theme in (
        (930, "vessaly", "midnight-parade"),
        (1170, "wrennalie", "night-mail"),
        (1410, "dagolin", "lantern-road"),
    ):
        window = slanted(x, 226, 52, 0, 208)
        with sheet.cut(window):
            sheet.person(who, theme, True, x + 139, 112, 0.68, closed=0, mouth="grin")
        sheet.path(window, stroke=WHITE, width=5)
    sheet.scrim(0.55, 0.6, "#1A0830")
    sheet.confetti(26, (470, 10, 900, 198), 1.1)


@picture("store/banner-premium", 1672, 208)
def premium(sheet):
    ground = [(0, "#1E0A2E"), (0.4, "#5A1440"), (0.75, "#C8502E"), (1, "#5A1440")]
    sheet.fill(sheet.linear(ground, 0, 0, 1, 0.2))
    sheet.halo(1180, 120, 560, "#FFC94A", 0.8, 190)
    sheet.kestrel(640, 108, 3.4, "none", line="#FFE7A6", width=3, opacity=0.22)
    sheet.streaks(560, 7, "#FFE7A6")
    for x, size, turn, tone, card_turn in (
        (820, 0.8, -4, "violet", -7),
        (990, 0.8, 3, "cyan", 5),
        (1160, 0.9, 0, "gold", 0),
        (1330, 0.8, -3, "green", -5),
        (1500, 0.8, 4, "cyan", 7),
    ):
        with sheet.at(x, 152, size, turn):
            sheet.torn("premium", lambda: rising_card(sheet, tone, card_turn))
    sheet.scrim(0.5, 0.7, "#14061E")
    sheet.dust(60, (620, 6, 1660, 150), ("#FFE7A6", "#FFF3C8"), (1.5, 4))
    sheet.glints([(900, 34, 15), (1248, 26, 22), (1420, 40, 14), (1590, 30, 16)], "#FFF3C8")


def rising_card(sheet, tone, turn):
    """Comes out of an open pack."""
    light, main, _, dark = TONE[tone]
    with sheet.at(0, -104, 0.78, turn):
        ground = sheet.downwards(mix(main, WHITE, 0.3), main, dark)
        sheet.path(box(-82, -110, 164, 240, 12), ground, stroke=light, width=9)
        sheet.path("M30 -110H70L-30 130H-70Z", WHITE, 0.2)
        sheet.kestrel(0, -30, 1.3, light)


@picture("store/banner-normal", 1672, 208)
def normal(sheet):
    """A shelf of packs in the light."""
    ground = [(0, "#0E0B2A"), (0.45, "#2E2270"), (0.8, "#5A3DC8"), (1, "#2E2270")]
    sheet.fill(sheet.linear(ground, 0, 0, 1, 0.15))
    sheet.path("".join(f"M{x} 0V208" for x in range(640, 1672, 64)), stroke="#0E0B2A", width=3, opacity=0.35)
    for x in range(760, 1660, 210):
        sheet.beam(x, -12, x, 230, 14, 120, "#BFAEFF", 0.7)
        sheet.ellipse(x, 2, 22, 6, fill=WHITE)
        sheet.halo(x, 4, 46, "#D9CEFF", 0.9)
    sheet.kestrel(600, 108, 3.4, "none", line="#BFAEFF", width=3, opacity=0.22)
    sheet.shelf(700, 180, 980)
    for x, size, turn in (
        (760, 0.53, 0),
        (868, 0.53, -4),
        (966, 0.53, 0),
        (1062, 0.53, 7),
        (1196, 0.57, 0),
        (1304, 0.53, -6),
        (1412, 0.53, 0),
        (1510, 0.53, 0),
        (1618, 0.53, 5),
    ):
        sheet.shadow_below(x, 180, 66, 8, 0.6)
        sheet.packs("normal", [(x, 181 - 145 * size - abs(turn) * 0.8, size, turn)], False)
    sheet.scrim(0.48, 0.7)
    sheet.glints([(1228, 38, 18), (790, 50, 12), (1540, 52, 12)])


@picture("store/banner-space", 1672, 208)
def space(sheet):
    """A shelf of cards with two free places."""
    ground = [(0, "#0E0B2A"), (0.45, "#2E2270"), (0.8, "#4A34B0"), (1, "#2E2270")]
    sheet.fill(sheet.linear(ground, 0, 0, 1, 0.15))
    sheet.kestrel(600, 108, 3.4, "none", line="#BFAEFF", width=3, opacity=0.22)
    for x in range(812, 1660, 240):
        sheet.path(box(x - 112, -20, 224, 200, 8), sheet.downwards("#151036", "#2A2166"), stroke="#6A52C8", width=5)
        sheet.halo(x, 0, 110, "#FFE7A6", 0.5, 110)
    sheet.shelf(690, 180, 990)
    for i, grade in enumerate("sarbarsab"):
        sheet.shelf_card(grade, 740 + i * 72 + i // 3 * 24, 106, 0.41, (0, -3, 5)[i % 3])
    for x in (1484, 1580):
        sheet.halo(x, 106, 70, "#4BE39B", 0.5)
        sheet.path(box(x - 37, 36, 74, 140, 9), "none", stroke="#A5F7CE", width=4, more='stroke-dasharray="11 9"')
        sheet.plus(x, 106, 22)
    sheet.scrim(0.48, 0.7)
    sheet.glints([(800, 40, 14), (1180, 34, 18)])


@picture("store/banner-currency", 1672, 208)
def currency(sheet):
    """All kinds of money fly across a stage."""
    sheet.hall(132, ("#9B7BFF", "#5A3DE0", "#35D0FF"), None, 9)
    for x, y, size, kind, turn in (
        (800, 92, 96, "coin", -20),
        (930, 126, 120, "rp", 14),
        (1068, 74, 92, "headphone", -18),
        (1160, 136, 110, "diamond", 10),
        (1290, 92, 130, "coin", 16),
        (1420, 140, 96, "headphone", 20),
        (1500, 74, 108, "rp", -12),
        (1606, 124, 128, "diamond", -8),
        (700, 150, 62, "diamond", 16),
    ):
        speed_lines(sheet, x - size * 0.4, y, size)
        sheet.shadow_below(x, min(200, y + size * 0.56), size * 0.5, size * 0.09, 0.6)
        sheet.currency(kind, x, y, size, turn)
    sheet.scrim(0.5, 0.8)
    sheet.glints([(1200, 92, 16), (1336, 46, 18), (1650, 78, 18), (960, 84, 14)])


def speed_lines(sheet, end, y, size):
    for _ in range(4):
        length = sheet.random.uniform(60, 130)
        high = y + sheet.random.uniform(-0.35, 0.35) * size
        light = sheet.linear([(0, WHITE, 0), (1, WHITE, 0.7)], end - length, 0, end, 0, True)
        sheet.path(f"M{end - length:g} {high:g}h{length:g}", stroke=light, width=sheet.random.uniform(2, 5))


@picture("store/banner-helpers", 1672, 208)
def helpers(sheet):
    """Tickets and materials on a wall, below a chain of lights."""
    sheet.fill(sheet.linear([(0, "#120E2C"), (0.5, "#2A2560"), (1, "#3A2C7E")], 0, 0, 1, 0.2))
    sheet.path("".join(f"M{x} 0V208" for x in range(90, 1672, 150)), stroke="#0B0A1C", width=5, opacity=0.55)
    sheet.path("".join(f"M{x} 0V208" for x in range(94, 1672, 150)), stroke="#8A82D0", width=1.5, opacity=0.4)
    sheet.path("M0 186H1672", stroke="#0B0A1C", width=30, opacity=0.35)
    for x, colour in zip((860, 1240, 1560), LIGHTS):
        sheet.halo(x, 60, 320, colour, 0.42, 170)
    wire = [(x, 16 + 16 * math.sin((x - 600) / 62) ** 2) for x in range(560, 1700, 31)]
    sheet.path(f"M{exact(wire[0])}" + smooth(wire), stroke="#0B0A1C", width=3.5)
    for i, (x, y) in enumerate(wire[1::2]):
        colour = LIGHTS[i % 3]
        sheet.halo(x, y + 9, 22, colour, 0.8)
        sheet.ellipse(x, y + 8, 5, 7, fill=mix(colour, WHITE, 0.5))

    def arrow_heads():
        light, main, deep, _ = TONE["green"]
        for y, colour in ((18, deep), (-4, main), (-26, light)):
            sheet.path(f"M-30 {y + 14}L0 {y - 12}L30 {y + 14}", stroke=colour, width=12)

    for x, y, turn, tone, draw_sign in (
        (800, 118, -8, "cyan", lambda: sheet.icon("people", 0, 0, 110, "#D6F8FF")),
        (1130, 122, 6, "green", arrow_heads),
        (1462, 118, -5, "gold", lambda: sheet.icon("cards", 0, 0, 110, "#FFF3C8")),
    ):
        with sheet.at(x, y, 0.62, turn):
            sheet.ticket(tone, draw_sign)
        sheet.pin(x - 4, y - 42, "pink")
    for x, size, turn, kind in ((968, 0.44, 5, "glow"), (1298, 0.46, -5, "flare"), (1620, 0.44, 6, "spark")):
        with sheet.at(x, 118, size, turn):
            sheet.material(kind)
        sheet.pin(x, 44, "gold")
    sheet.scrim(0.48, 0.75)
