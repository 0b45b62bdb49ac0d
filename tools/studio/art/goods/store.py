"""What the store sells: the grounds of its cells, and the goods on a clear ground."""

import csv

from artists.groups import GROUP
from artists.wardrobe import THEMES
from folders import TABLES
from goods.catalogue import picture
from goods.outlines import box, polygon, slanted
from goods.packs import TEN
from goods.sheet import WHO
from goods.tones import INK, TONE, WHITE
from pen import BOTH, mix

CELLS = dict(
    pink=("#FF6FB0", "#A23BD0", "#3A1A8E"),
    gold=("#FFC94A", "#F0702E", "#8E1E3A"),
    green=("#4BE39B", "#149A8A", "#0A3A56"),
    violet=("#9B7BFF", "#4A34B8", "#14143E"),
    cyan=("#4FD6FF", "#3A7AE8", "#4A28A8"),
    ruby=("#FF5D7D", "#B01E4A", "#3A0E3A"),
)
PACK_LIGHT = dict(premium="#FFC94A", normal="#BFAEFF")
ONE_ROW = [  # packs: x, y, size and turn of each
    (76, 75, 0.37, -9),
    (324, 75, 0.37, 9),
    (137, 70, 0.39, -4),
    (263, 70, 0.39, 4),
    (200, 68, 0.42, 0),
]
TWO_ROWS = [
    (66, 142, 0.5, -12),
    (334, 142, 0.5, 12),
    (132, 126, 0.53, -6),
    (268, 126, 0.53, 6),
    (200, 118, 0.56, 0),
    (64, 268, 0.52, -9),
    (336, 268, 0.52, 9),
    (131, 262, 0.56, -4),
    (269, 262, 0.56, 4),
    (200, 258, 0.62, 0),
]
with open(TABLES + "/LiveThemeCardData.csv", encoding="utf-8") as file:
    LIVE_CARDS = list(csv.DictReader(file))
LIVE_THEMES = dict.fromkeys(row["liveThemeID"] for row in LIVE_CARDS)


@picture("store/back-{}", 400, 376, CELLS)
@picture("store/back-{}-small", 400, 140, [colour for colour in CELLS if colour != "ruby"])
def cell(sheet, colour):
    """The ground of a cell of the store: what it sells lies upon it."""
    bright, main, deep = CELLS[colour]
    width, height = sheet.width, sheet.height
    shine = [(0, mix(bright, WHITE, 0.12)), (0.45, mix(bright, main, 0.35)), (1, deep)]
    sheet.fill(sheet.linear(shine, 0, 0, 0.45, 1))
    sheet.halo(width * 0.5, height * 0.42, width * 0.5, mix(bright, WHITE, 0.55), 0.55, height * 0.62)
    sheet.kestrel(width * 0.82, height * 0.62, height / 82, "none", line=WHITE, width=2.2, opacity=0.12)
    for x, wide, opacity in ((0.2, 0.07, 0.13), (0.32, 0.15, 0.1), (0.86, 0.025, 0.12)):
        light = sheet.linear([(0, WHITE, opacity * 2.2), (1, WHITE, opacity * 0.5)])
        sheet.path(slanted(width * x, width * wide, height * 0.25, 0, height), light)
    sheet.fill(sheet.linear([(0, INK, 0), (0.62, INK, 0), (1, INK, 0.42)]))
    sheet.path(f"M0 1H{width}", stroke=WHITE, width=2, opacity=0.35)


# ---------------------------------------------------------------- packs
@picture("store/pack-premium", 400, 376)
def premium_pack(sheet):
    sheet.halo(200, 190, 205, "#FFC94A", 0.75, 186)
    sheet.packs("premium", [(200, 186, 1.13, -5)])
    sheet.glints([(318, 66, 30), (84, 300, 20), (300, 316, 14)])


@picture("store/pack-normal", 400, 376)
def normal_pack(sheet):
    sheet.halo(200, 190, 205, "#BFAEFF", 0.75, 186)
    sheet.packs("normal", [(200, 186, 1.13, 5)])
    sheet.glints([(84, 76, 26), (322, 296, 18)])


@picture("store/pack-{}-5", 400, 140, PACK_LIGHT)
def five_packs(sheet, kind):
    sheet.halo(200, 70, 190, PACK_LIGHT[kind], 0.8, 70)
    sheet.packs(kind, ONE_ROW)
    sheet.glints([(244, 22, 12), (30, 112, 10)])


@picture("store/pack-{}-10", 400, 376, PACK_LIGHT)
def ten_packs(sheet, kind):
    sheet.halo(200, 190, 205, PACK_LIGHT[kind], 0.95, 187, True)
    sheet.packs(kind, TWO_ROWS)
    sheet.glints([(246, 50, 20), (370, 84, 16), (26, 344, 14)])


@picture("store/pack-{}-30", 400, 376, PACK_LIGHT)
def thirty_packs(sheet, kind):
    sheet.halo(200, 190, 205, PACK_LIGHT[kind], 0.95, 187, True)
    sheet.carton(kind)
    sheet.glints([(330, 60, 24), (60, 236, 16), (338, 330, 14)])


@picture("store/encore-set", 400, 376)
def encore_set(sheet):
    sheet.halo(200, 186, 205, "#FFE7A6", 0.9, 187, True)
    sheet.packs("premium", TEN)
    sheet.glints([(244, 60, 18), (364, 92, 24), (40, 318, 16)])


# ---------------------------------------------------------------- materials and money
@picture("store/materials", 400, 376)
def materials(sheet):
    sheet.halo(200, 190, 205, "#BFF6FF", 0.6, 187)
    sheet.materials(0.66, 200, 182, 82, 11)
    sheet.glints([(200, 40, 16), (344, 84, 22)])


@picture("store/sparks", 400, 376)
def sparks(sheet):
    sheet.halo(200, 190, 205, "#D2FFE8", 0.6, 187)
    sheet.materials(0.7, 200, 184, 84, 11, ("spark",) * 3)
    sheet.glints([(200, 40, 16), (344, 84, 22)])


@picture("store/materials-small", 400, 140)
def materials_small(sheet):
    sheet.halo(200, 70, 190, "#BFF6FF", 0.6, 70)
    sheet.materials(0.325, 200, 67, 92, 5)


@picture("store/headphones", 400, 376)
def headphones(sheet):
    sheet.halo(200, 190, 205, "#A5F7CE", 0.9, 187, True)
    sheet.heap(
        "headphone",
        [
            (112, 150, 128, -24),
            (290, 146, 128, 22),
            (200, 104, 140, 3),
            (84, 262, 138, -14),
            (318, 262, 138, 16),
            (200, 238, 176, -3),
        ],
    )
    sheet.glints([(268, 172, 24), (58, 198, 14), (352, 198, 18), (196, 44, 14)])


@picture("store/headphones-small", 400, 140)
def headphones_small(sheet):
    sheet.halo(200, 74, 190, "#A5F7CE", 0.75, 66)
    sheet.heap("headphone", [(108, 74, 92, -8), (292, 74, 92, 8), (200, 70, 118, 0)])
    sheet.glints([(246, 30, 13)])


@picture("store/headphones-few", 400, 140)
def headphones_few(sheet):
    sheet.halo(200, 74, 190, "#A5F7CE", 0.75, 66)
    sheet.heap("headphone", [(200, 70, 118, 0)])
    sheet.glints([(246, 30, 13)])


@picture("store/points", 400, 376)
def points(sheet):
    sheet.halo(200, 190, 205, "#D9B8FF", 0.85, 187, True)
    sheet.shadow_below(200, 318, 190, 30, 0.7)
    sheet.point_stack(290, 270, 62, 5, 17)
    sheet.point_stack(112, 276, 62, 3, 17)
    sheet.point_stack(204, 300, 72, 11, 18)
    sheet.currency("rp", 318, 292, 96, 12)
    sheet.currency("rp", 92, 306, 78, -16)
    for x, y, size, turn in ((96, 92, 58, -14), (306, 78, 50, 12), (338, 150, 32, 20), (60, 168, 30, -10)):
        sheet.icon("note", x, y, size, "#E9D6FF", turn)
    sheet.glints([(246, 70, 22), (150, 110, 13)])


@picture("store/points-small", 400, 140)
def points_small(sheet):
    sheet.halo(200, 70, 190, "#D9B8FF", 0.7, 68)
    for x, size, turn in ((110, 88, -10), (290, 88, 10), (200, 114, 0)):
        sheet.currency("rp", x, 72, size, turn)
    sheet.glints([(248, 26, 13)])


@picture("store/diamonds-missions", 400, 376)
def diamonds_of_missions(sheet):
    sheet.halo(200, 186, 205, "#9BEBFF", 0.8, 186)
    with sheet.at(190, 190, 1, -5):
        clipboard(sheet)
    sheet.diamonds([(318, 232, 84, 10), (262, 300, 120, -6), (346, 312, 84, 8)])
    sheet.glints([(304, 252, 20), (84, 56, 16)])


def clipboard(sheet):
    """A list of four missions, three of them done."""
    board = box(-106, -146, 212, 296, 18)
    clip = "M-42 -132V-146Q-42 -156 -32 -156H-18C-14 -176 14 -176 18 -156H32Q42 -156 42 -146V-132Z"
    sheet.shadow(board, 12, 14, 0.5)
    sheet.path(board, sheet.linear([(0, "#6B5AD8"), (1, "#2B2170")], 0, 0, 0.6, 1), stroke="#1A1450", width=3)
    sheet.path(box(-90, -118, 180, 254, 8), sheet.downwards("#FFFFFF", "#E4DEFA"))
    sheet.path(clip, sheet.metal("gold"), stroke="#8A4A12", width=2)
    sheet.ellipse(0, -156, 7, fill="#6A3210")
    for i, length in enumerate((96, 74, 88, 60)):
        y = -88 + i * 54
        is_done = i < 3
        sheet.path(box(-76, y, 34, 34, 8), sheet.downwards(*TONE["green"][:3]) if is_done else "#D2CBEE")
        if is_done:
            sheet.path(f"M-69 {y + 18}L-61 {y + 26}L-48 {y + 9}", stroke=WHITE, width=6)
        sheet.path(f"M-28 {y + 10}h{length}", stroke="#8E84C6", width=8)
        sheet.path(f"M-28 {y + 26}h{length * 0.6:g}", stroke="#C6BEE8", width=7)


@picture("store/diamonds-attendance", 400, 140)
def diamonds_of_attendance(sheet):
    sheet.halo(200, 70, 190, "#9BEBFF", 0.75, 68)
    with sheet.at(186, 74, 1, -6):
        calendar(sheet)
    sheet.diamonds([(252, 82, 92, 8)])
    sheet.glints([(276, 52, 15)])


def calendar(sheet):
    """Eight of fifteen days are ticked."""
    page = box(-62, -52, 124, 108, 12)
    sheet.shadow(page, 6, 7, 0.5)
    sheet.path(page, sheet.downwards(WHITE, "#DCD4F8"))
    sheet.path("M-62 -22V-40Q-62 -52 -50 -52H50Q62 -52 62 -40V-22Z", sheet.downwards(*TONE["pink"][:3]))
    for x in (-30, 30):
        sheet.path(f"M{x} -60V-42", stroke="#2B2170", width=9)
        sheet.path(f"M{x} -60V-42", stroke="#BFAEFF", width=5)
    for day in range(15):
        x, y = -52 + day % 5 * 21.5, -14 + day // 5 * 21
        sheet.path(box(x, y, 17, 16, 4), "#4BE39B" if day < 8 else "#CFC6EE")
        if day < 8:
            sheet.path(f"M{x + 4:g} {y + 8}l3.500 4l6 -8", stroke=WHITE, width=2.6)


@picture("store/diamonds-pass", 400, 140)
def diamonds_of_the_pass(sheet):
    sheet.halo(200, 70, 190, "#FFE7A6", 0.75, 68)
    with sheet.at(192, 74, 1, 76):
        sheet.stage_pass("gold", "star", False, 92, 150)
    sheet.diamonds([(286, 88, 72, 10), (112, 98, 46, -12)])
    sheet.glints([(140, 34, 13), (312, 58, 12)])


@picture("store/diamonds-events", 400, 140)
def diamonds_of_events(sheet):
    with sheet.at(200, 76, 0.62):
        sheet.lantern(72, lambda: sheet.currency("diamond", 0, 0, 92))
    for x in (104, 296):
        with sheet.at(x, 80, 0.3):
            sheet.lantern(70, lambda: sheet.currency("diamond", 0, 0, 84))
    sheet.glints([(246, 36, 12)])


@picture("store/diamonds-leagues", 400, 140)
def diamonds_of_leagues(sheet):
    sheet.halo(200, 66, 190, "#FFE7A6", 0.75, 68)
    with sheet.at(200, 136, 0.57):
        sheet.trophy("gold")
    sheet.diamonds([(176, 20, 32, -14), (224, 20, 32, 12), (200, 15, 38, 0), (118, 106, 48, -10), (284, 106, 48, 10)])
    sheet.glints([(240, 52, 12)])


# ---------------------------------------------------------------- helpers and rights
@picture("store/space", 400, 376)
def card_space(sheet):
    """A cabinet of cards with a free place."""
    sheet.halo(200, 186, 205, "#BFAEFF", 0.75, 186)
    cabinet = box(92, 36, 216, 306, 12)
    sheet.shadow(cabinet, 10, 14, 0.5)
    sheet.path(cabinet, sheet.downwards("#6B55C8", "#2E2270"), stroke="#1A1450", width=3)
    sheet.path(box(106, 50, 188, 278, 6), sheet.downwards("#151036", "#241C58"))
    for side in BOTH:
        cabinet_door(sheet, side)
    cabinet_shelf(sheet, 138, "#FFE7A6", 0.4)
    cabinet_cards(sheet, 103, "sarba")
    cabinet_shelf(sheet, 229, "#4BE39B", 0.6)
    sheet.path(box(172, 163, 56, 62, 7), "none", stroke="#A5F7CE", width=3, more='stroke-dasharray="8 7"')
    sheet.plus(200, 194, 14)
    cabinet_shelf(sheet, 320, "#FFE7A6", 0.4)
    cabinet_cards(sheet, 285, "rasab")
    sheet.glints([(300, 60, 18)])


def cabinet_door(sheet, side):
    """It stands open."""
    x = 200 + side * 108
    door = polygon((x, 36), (x + side * 66, 20), (x + side * 66, 356), (x, 342))
    panel = polygon((x + side * 11, 54), (x + side * 55, 43), (x + side * 55, 333), (x + side * 11, 322))
    shine = [(0, "#8A72E8"), (1, "#3A2C8E")] if side < 0 else [(0, "#4A389E"), (1, "#6B55C8")]
    sheet.path(door, sheet.linear(shine, 0, 0, 1, 0), stroke="#1A1450", width=3)
    sheet.path(panel, stroke="#BFAEFF", width=2.4, opacity=0.6)
    sheet.ellipse(x + side * 9, 188, 4.5, fill="#FFC94A")


def cabinet_shelf(sheet, y, light, opacity):
    sheet.halo(200, y - 40, 100, light, opacity, 44)
    sheet.path(box(106, y, 188, 10), sheet.downwards("#BFAEFF", "#5A46B8"))
    sheet.path(f"M106 {y}H294", stroke=WHITE, width=2, opacity=0.6)


def cabinet_cards(sheet, y, grades):
    for i, (grade, turn) in enumerate(zip(grades, (-5, 3, -3, 4, -2))):
        sheet.shelf_card(grade, 125 + i * 37.5, y, 0.185, turn)


@picture("store/ticket-{}", 400, 376, "asr")
def grade_ticket(sheet, grade):
    sheet.ticket_pair(grade, lambda: sheet.big_letter(grade))


@picture("store/theme-changer", 400, 376)
def theme_changer(sheet):
    """Two jackets on a rail."""
    sheet.halo(200, 190, 205, "#FFC9E0", 0.8, 187)
    sheet.path("M34 56H366", stroke=INK, width=17)
    steel = sheet.linear([(0, "#8A82C8"), (0.4, WHITE), (1, "#7A72B8")], 34, 0, 366, 0, True)
    sheet.path("M34 56H366", stroke=steel, width=11)
    for x in (34, 366):
        sheet.ellipse(x, 56, 12, fill=sheet.metal("gold"))
    with sheet.at(112, 50, 1.12, -3):
        sheet.jacket("cyan")
    with sheet.at(288, 50, 1.12, 3):
        sheet.jacket("pink", is_suit=True)
    sheet.swap(200, 282, 40)
    sheet.glints([(60, 110, 18), (346, 300, 18)])


@picture("store/jump-up", 400, 376)
def jump_up(sheet):
    """The ticket to a higher league."""
    light, main, deep, _ = TONE["green"]
    sheet.halo(200, 186, 205, "#A5F7CE", 0.9, 187, True)
    arrow = polygon((292, 54), (362, 136), (322, 136), (322, 330), (262, 330), (262, 136), (222, 136))
    sheet.shadow(arrow, 8, 10, 0.4)
    sheet.path(arrow, sheet.linear([(0, light), (0.3, main), (1, deep, 0.12)]), stroke=WHITE, width=2)
    with sheet.at(170, 262, 0.98):
        sheet.trophy("gold")

    def arrow_heads():
        sheet.halo(0, 0, 70, main, 0.6, 50)
        for y, colour in ((24, deep), (0, main), (-24, light)):
            sheet.path(f"M-36 {y + 18}L0 {y - 14}L36 {y + 18}", stroke=colour, width=14)

    with sheet.at(196, 276, 0.76, -9):
        sheet.ticket("green", arrow_heads)
    sheet.glints([(292, 40, 22), (70, 70, 16), (356, 250, 14)])


@picture("store/name-changer", 400, 376)
def name_changer(sheet):
    sheet.halo(200, 186, 205, "#9BEBFF", 0.8, 187)
    sheet.path("M150 110L108 -8M246 98L292 -8", stroke="#C41C70", width=17)
    sheet.path("M150 110L108 -8M246 98L292 -8", stroke="#FF6FB0", width=11)
    with sheet.at(196, 206, 1, -5):
        name_badge(sheet)
    with sheet.at(290, 236, 1.1, 38):
        pencil(sheet)
    sheet.glints([(72, 92, 20), (330, 96, 14)])


def name_badge(sheet):
    badge = box(-146, -94, 292, 196, 22)
    sheet.shadow(badge, 12, 14, 0.5)
    shine = sheet.linear([(0, "#BFF2FF"), (0.3, "#35D0FF"), (1, "#2A5AD8")], 0, 0, 0.5, 1)
    sheet.path(badge, shine, stroke="#0C2B66", width=3)
    sheet.path(box(-36, -84, 72, 13, 6), INK, 0.75)
    sheet.path(box(-128, -56, 256, 138, 14), sheet.downwards("#FFFFFF", "#E2DCF8"))
    sheet.ellipse(-78, 10, 38, fill=sheet.downwards("#BFAEFF", "#5A3DE0"))
    sheet.ellipse(-78, 0, 13, fill="#F5F3FF")
    sheet.path("M-102 36C-102 12 -54 12 -54 36C-66 48 -90 48 -102 36Z", "#F5F3FF")
    sheet.path("M-22 -14H84", stroke="#5A4FA0", width=15)
    sheet.path("M-22 18H62M-22 44H28", stroke="#C6BEE8", width=10)


def pencil(sheet):
    """Its point looks down, its rubber up."""
    sheet.shadow("M-19 -110H19V74L0 118L-19 74Z", 6, 9, 0.45)
    sheet.path("M-19 74L0 118L19 74Z", "#FFE3C0", stroke="#6A3210", width=2)
    sheet.path("M-7 102L0 118L7 102Z", "#2A1F4A")
    paint = sheet.linear([(0, "#FFE7A6"), (0.35, "#FFC94A"), (0.7, "#F1962B"), (1, "#B8601A")], 0, 0, 1, 0)
    sheet.path("M-19 -70H19V74L9 66L0 74L-9 66L-19 74Z", paint, stroke="#6A3210", width=2)
    sheet.path("M-19 -86H19V-68H-19Z", sheet.metal("silver"))
    rubber = sheet.linear([(0, "#FF8CBF"), (1, "#C41C70")], 0, 0, 1, 0)
    sheet.path("M-19 -86V-98Q-19 -112 0 -112Q19 -112 19 -98V-86Z", rubber, stroke="#4A0A38", width=2)


@picture("store/my-shelf", 320, 376)
def my_shelf(sheet):
    """An empty shelf in the light: the game puts the goods of the day on it."""
    sheet.fill(sheet.downwards("#1A1748", "#2E2270", "#151036"))
    sheet.path("".join(f"M{x} 0V376" for x in range(20, 320, 40)), stroke="#0E0B2A", width=3, opacity=0.5)
    sheet.path("".join(f"M{x} 0V376" for x in range(22, 320, 40)), stroke="#8A72E8", width=1, opacity=0.4)
    sheet.beam(160, -10, 160, 330, 26, 190, "#FFE7A6", 0.75)
    sheet.halo(160, 200, 170, "#FFD88A", 0.55, 150)
    for x in (70, 160, 250):
        sheet.path(f"M{x} 0V16", stroke=INK, width=5)
        sheet.path(f"M{x - 17} 30L{x - 9} 14H{x + 9}L{x + 17} 30Z", "#FF5C9E")
        sheet.halo(x, 34, 30, "#FFF3C8", 0.95)
        sheet.ellipse(x, 31, 13, 4, fill=WHITE)
    sheet.path("M14 312L34 288H286L306 312Z", sheet.downwards("#FFE7C0", "#C88A5A"))
    sheet.path(box(14, 312, 292, 20, 4), sheet.downwards("#B8703A", "#5A2A3A"))
    sheet.path("M16 313H304", stroke=WHITE, width=2, opacity=0.7)
    sheet.path(box(14, 332, 292, 36), sheet.linear([(0, INK, 0.55), (1, INK, 0)]))
    for x, end in ((46, 58), (274, 262)):
        sheet.path(f"M{x} 332V352Q{x} 362 {end} 362", stroke="#FFC94A", width=6)
    sheet.shadow_below(160, 300, 120, 12, 0.4)
    sheet.glints([(54, 90, 12), (272, 130, 10)], "#FFF3C8")
    sheet.dust(22, (20, 50, 300, 280), ("#FFF3C8",), (1, 2.4), (0.3, 0.8))


@picture("store/membership", 400, 376)
def membership(sheet):
    sheet.halo(200, 176, 205, "#FFE7A6", 0.95, 180, True)
    with sheet.at(200, 184, 1.16, 4):
        sheet.stage_pass("gold", "mark", is_plum=True)
    sheet.rope(52, 348, 346, 1.05, 62)
    with sheet.at(206, 62, 0.92, -4):
        sheet.crown()
    sheet.glints([(300, 74, 24), (92, 120, 18), (306, 200, 13)])


@picture("store/membership-small", 400, 140)
def membership_small(sheet):
    sheet.halo(200, 68, 190, "#FFE7A6", 0.85, 68, True)
    with sheet.at(200, 76, 0.64, 4):
        sheet.stage_pass("gold", "mark", False, is_plum=True)
    sheet.rope(92, 308, 132, 0.55, 92)
    with sheet.at(200, 22, 0.42):
        sheet.crown()
    sheet.glints([(262, 36, 12), (140, 50, 10)])


# ---------------------------------------------------------------- live themes and voices
@picture("store/live-{}", 400, 376, LIVE_THEMES)
def live_theme(sheet, theme):
    """Three of its cards."""
    names = [row["liveThemeImageLarge"].split("/")[-1] for row in LIVE_CARDS if row["liveThemeID"] == theme]
    if len(names) < 5:
        left, middle, right = names[1], names[0], names[2]
    elif len(names) < 8:
        left, middle, right = names[3], names[0], names[4]
    else:
        left, middle, right = names[5], names[0], names[8]
    group = GROUP[WHO[left.rsplit("-", 1)[1]]["group"]]
    light, other_light = group["rim"]
    sheet.halo(200, 186, 205, mix(light, WHITE, 0.4), 0.9, 187, True)
    outline = box(-226, -318, 452, 636, 30)
    for name, x, y, size, turn in (
        (left, 88, 176, 0.335, -5),
        (right, 312, 176, 0.335, 5),
        (middle, 200, 194, 0.375, 0),
    ):
        with sheet.at(x, y, size, turn):
            sheet.shadow(outline, 18, 24, 0.5)
            with sheet.cut(outline):
                sheet.live_card(name)
            edge = sheet.linear([(0, WHITE), (0.4, light), (1, other_light)], 0, 0, 1, 1)
            sheet.path(outline, stroke=edge, width=11)
    sheet.glints([(318, 42, 22), (58, 330, 15)])


@picture("store/voice-{}", 400, 376, ("ilsabet", "pomelline", "rookard", "kitselune", "hanselka", "odalrique"))
def voice(sheet, who):
    group = WHO[who]["group"]
    near, far = GROUP[group]["rim"]
    sheet.halo(200, 188, 204, mix(near, WHITE, 0.3), 0.8, 188)
    sheet.waves(177.12, 177.2, near, far, 5, 96, 17.92)
    singing = dict(prop="", pose="", mouth="sing", breath=0, closed=2)
    sheet.person(who, THEMES[group][0], False, 172, 158, 0.64, **singing)
    with sheet.at(296, 236, 0.84, -8):
        sheet.studio_mic()
    sheet.glints([(342, 62, 20), (48, 300, 14)])
