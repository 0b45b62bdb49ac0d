"""What the store sells: the grounds of its cells, and the goods on a clear ground."""
import csv

from artists.groups import GROUP
from artists.wardrobe import THEMES
from folders import TABLES
from goods.catalogue import picture
from goods.packs import TEN
from goods.outlines import box, poly
from goods.sheet import WHO
from goods.tones import INK, TONE, WHITE
from pen import mix

CELLS = dict(
    pink=("#FF6FB0", "#A23BD0", "#3A1A8E"),
    gold=("#FFC94A", "#F0702E", "#8E1E3A"),
    green=("#4BE39B", "#149A8A", "#0A3A56"),
    violet=("#9B7BFF", "#4A34B8", "#14143E"),
    cyan=("#4FD6FF", "#3A7AE8", "#4A28A8"),
    ruby=("#FF5D7D", "#B01E4A", "#3A0E3A"),
)
PACK_LIGHT = dict(premium="#FFC94A", normal="#BFAEFF")
# where packs lie, how large, and how turned
FIVE = [(76, 75, 0.37, -9), (324, 75, 0.37, 9), (137, 70, 0.39, -4), (263, 70, 0.39, 4), (200, 68, 0.42, 0)]
TWICE_FIVE = [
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


# ---------------------------------------------------------------- grounds of the cells


def back(s, a, b, c, h):
    w = s.w
    s.path(box(0, 0, w, h), s.linear([(0, mix(a, WHITE, 0.12)), (0.45, mix(a, b, 0.35)), (1, c)], 0, 0, 0.45, 1))
    s.hand_shade(w * 0.5, h * 0.42, w * 0.5, mix(a, WHITE, 0.55), 0.55, h * 0.62)
    s.bird(w * 0.82, h * 0.62, h / 82, "none", line=WHITE, width=2.2, opacity=0.12)
    k = h * 0.25
    for x, q, o in ((w * 0.20, w * 0.07, 0.13), (w * 0.32, w * 0.15, 0.10), (w * 0.86, w * 0.025, 0.12)):
        s.path(
            poly((x + k, 0), (x + k + q, 0), (x + q, h), (x, h)), s.linear([(0, WHITE, o * 2.2), (1, WHITE, o * 0.5)])
        )
    s.path(box(0, 0, w, h), s.linear([(0, INK, 0), (0.62, INK, 0), (1, INK, 0.42)]))
    s.path(f"M0 1H{w:g}", stroke=WHITE, width=2, opacity=0.35)


@picture("store/back-{}", 400, 376, CELLS)
def large_cell(s, colour):
    back(s, *CELLS[colour], 376)


@picture("store/back-{}-small", 400, 140, [colour for colour in CELLS if colour != "ruby"])
def small_cell(s, colour):
    back(s, *CELLS[colour], 140)


# ---------------------------------------------------------------- packs


@picture("store/pack-premium", 400, 376)
def premium_pack(s):
    s.hand_shade(200, 190, 205, "#FFC94A", 0.75, 186)
    s.packs("premium", [(200, 186, 1.13, -5)])
    s.glints([(318, 66, 30), (84, 300, 20), (300, 316, 14)])


@picture("store/pack-normal", 400, 376)
def normal_pack(s):
    s.hand_shade(200, 190, 205, "#BFAEFF", 0.75, 186)
    s.packs("normal", [(200, 186, 1.13, 5)])
    s.glints([(84, 76, 26), (322, 296, 18)])


@picture("store/pack-{}-5", 400, 140, PACK_LIGHT)
def five_packs(s, kind):
    s.hand_shade(200, 70, 190, PACK_LIGHT[kind], 0.8, 70)
    s.packs(kind, FIVE)
    s.glints([(244, 22, 12), (30, 112, 10)])


@picture("store/pack-{}-10", 400, 376, PACK_LIGHT)
def ten_packs(s, kind):
    s.hand_shade(200, 190, 205, PACK_LIGHT[kind], 0.95, 187, 1)
    s.packs(kind, TWICE_FIVE)
    s.glints([(246, 50, 20), (370, 84, 16), (26, 344, 14)])


@picture("store/pack-{}-30", 400, 376, PACK_LIGHT)
def thirty_packs(s, kind):
    s.hand_shade(200, 190, 205, PACK_LIGHT[kind], 0.95, 187, 1)
    s.carton(kind)
    s.glints([(330, 60, 24), (60, 236, 16), (338, 330, 14)])


@picture("store/encore-set", 400, 376)
def encore_set(s):
    s.hand_shade(200, 186, 205, "#FFE7A6", 0.9, 187, 1)
    s.packs("premium", TEN)
    s.glints([(244, 60, 18), (364, 92, 24), (40, 318, 16)])


# ---------------------------------------------------------------- materials and money
@picture("store/materials", 400, 376)
def materials(s):
    s.hand_shade(200, 190, 205, "#BFF6FF", 0.6, 187)
    s.stones(0.66, 200, 182, 82, 11)
    s.glints([(200, 40, 16), (344, 84, 22)])


@picture("store/sparks", 400, 376)
def sparks(s):
    s.hand_shade(200, 190, 205, "#D2FFE8", 0.6, 187)
    s.stones(0.7, 200, 184, 84, 11, ("spark",) * 3)
    s.glints([(200, 40, 16), (344, 84, 22)])


@picture("store/materials-small", 400, 140)
def materials_small(s):
    s.hand_shade(200, 70, 190, "#BFF6FF", 0.6, 70)
    s.stones(0.325, 200, 67, 92, 5)


@picture("store/headphones", 400, 376)
def headphones(s):
    s.hand_shade(200, 190, 205, "#A5F7CE", 0.9, 187, 1)
    s.heap(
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
    s.glints([(268, 172, 24), (58, 198, 14), (352, 198, 18), (196, 44, 14)])


@picture("store/headphones-small", 400, 140)
def headphones_small(s):
    s.hand_shade(200, 74, 190, "#A5F7CE", 0.75, 66)
    s.heap("headphone", [(108, 74, 92, -8), (292, 74, 92, 8), (200, 70, 118, 0)])
    s.glints([(246, 30, 13)])


@picture("store/headphones-few", 400, 140)
def headphones_few(s):
    s.hand_shade(200, 74, 190, "#A5F7CE", 0.75, 66)
    s.heap("headphone", [(200, 70, 118, 0)])
    s.glints([(246, 30, 13)])


@picture("store/points", 400, 376)
def points(s):
    s.hand_shade(200, 190, 205, "#D9B8FF", 0.85, 187, 1)
    s.ground(200, 318, 190, 30, 0.7)
    s.slab(290, 270, 62, 5, 17)
    s.slab(112, 276, 62, 3, 17)
    s.slab(204, 300, 72, 11, 18)
    s.cur("rp", 318, 292, 96, 12)
    s.cur("rp", 92, 306, 78, -16)
    for x, y, q, a in ((96, 92, 58, -14), (306, 78, 50, 12), (338, 150, 32, 20), (60, 168, 30, -10)):
        s.icon("note", x, y, q, "#E9D6FF", a)
    s.glints([(246, 70, 22), (150, 110, 13)])


@picture("store/points-small", 400, 140)
def points_small(s):
    s.hand_shade(200, 70, 190, "#D9B8FF", 0.7, 68)
    for x, q, a in ((110, 88, -10), (290, 88, 10), (200, 114, 0)):
        s.cur("rp", x, 72, q, a)
    s.glints([(248, 26, 13)])


@picture("store/diamonds-missions", 400, 376)
def diamonds_of_missions(s):
    s.hand_shade(200, 186, 205, "#9BEBFF", 0.8, 186)
    with s.at(190, 190, 1, -5):
        b = box(-106, -146, 212, 296, 18)
        s.spot(b, 12, 14, 0.5)
        s.path(b, s.linear([(0, "#6B5AD8"), (1, "#2B2170")], 0, 0, 0.6, 1), stroke="#1A1450", width=3)
        s.path(box(-90, -118, 180, 254, 8), s.v("#FFFFFF", "#E4DEFA"))
        s.path(
            "M-42 -132V-146Q-42 -156 -32 -156H-18C-14 -176 14 -176 18 -156H32Q42 -156 42 -146V-132Z",
            s.metal("gold"),
            stroke="#8A4A12",
            width=2,
        )
        s.ellipse(0, -156, 7, fill="#6A3210")
        for i, w in enumerate((96, 74, 88, 60)):
            y = -88 + i * 54
            done = i < 3
            s.path(box(-76, y, 34, 34, 8), s.v(*TONE["green"][:3]) if done else "#D2CBEE")
            if done:
                s.path(f"M-69 {y + 18:g}L-61 {y + 26:g}L-48 {y + 9:g}", stroke=WHITE, width=6)
            s.path(f"M-28 {y + 10:g}h{w:g}", stroke="#8E84C6", width=8)
            s.path(f"M-28 {y + 26:g}h{w * 0.6:g}", stroke="#C6BEE8", width=7)
    s.diamonds([(318, 232, 84, 10), (262, 300, 120, -6), (346, 312, 84, 8)])
    s.glints([(304, 252, 20), (84, 56, 16)])


@picture("store/diamonds-attendance", 400, 140)
def diamonds_of_attendance(s):
    s.hand_shade(200, 70, 190, "#9BEBFF", 0.75, 68)
    with s.at(186, 74, 1, -6):
        b = box(-62, -52, 124, 108, 12)
        s.spot(b, 6, 7, 0.5)
        s.path(b, s.v(WHITE, "#DCD4F8"))
        s.path("M-62 -22V-40Q-62 -52 -50 -52H50Q62 -52 62 -40V-22Z", s.v(*TONE["pink"][:3]))
        for x in (-30, 30):
            s.path(f"M{x:g} -60V-42", stroke="#2B2170", width=9)
            s.path(f"M{x:g} -60V-42", stroke="#BFAEFF", width=5)
        for j in range(3):
            for i in range(5):
                s.path(box(-52 + i * 21.5, -14 + j * 21, 17, 16, 4), "#4BE39B" if j * 5 + i < 8 else "#CFC6EE")
                if j * 5 + i < 8:
                    s.path(f"M{-48 + i * 21.5:g} {-6 + j * 21:g}l3.500 4l6 -8", stroke=WHITE, width=2.6)
    s.diamonds([(252, 82, 92, 8)])
    s.glints([(276, 52, 15)])


@picture("store/diamonds-pass", 400, 140)
def diamonds_of_the_pass(s):
    s.hand_shade(200, 70, 190, "#FFE7A6", 0.75, 68)
    with s.at(192, 74, 1, 76):
        s.pass_("gold", "star", False, 92, 150)
    s.diamonds([(286, 88, 72, 10), (112, 98, 46, -12)])
    s.glints([(140, 34, 13), (312, 58, 12)])


@picture("store/diamonds-events", 400, 140)
def diamonds_of_events(s):
    with s.at(200, 76, 0.62):
        s.lantern(72, lambda: s.cur("diamond", 0, 0, 92))
    for x, y, k in ((104, 80, 0.3), (296, 80, 0.3)):
        with s.at(x, y, k):
            s.lantern(70, lambda: s.cur("diamond", 0, 0, 84))
    s.glints([(246, 36, 12)])


@picture("store/diamonds-leagues", 400, 140)
def diamonds_of_leagues(s):
    s.hand_shade(200, 66, 190, "#FFE7A6", 0.75, 68)
    with s.at(200, 136, 0.57):
        s.trophy("gold")
    s.diamonds([(176, 20, 32, -14), (224, 20, 32, 12), (200, 15, 38, 0), (118, 106, 48, -10), (284, 106, 48, 10)])
    s.glints([(240, 52, 12)])


# ---------------------------------------------------------------- helpers and rights
@picture("store/space", 400, 376)
def card_space(s):
    s.hand_shade(200, 186, 205, "#BFAEFF", 0.75, 186)
    b = box(92, 36, 216, 306, 12)
    s.spot(b, 10, 14, 0.5)
    s.path(b, s.v("#6B55C8", "#2E2270"), stroke="#1A1450", width=3)
    s.path(box(106, 50, 188, 278, 6), s.v("#151036", "#241C58"))
    for e in (-1, 1):  # open doors
        x = 200 + e * 108
        d = poly((x, 36), (x + e * 66, 20), (x + e * 66, 356), (x, 342))
        s.path(
            d,
            s.linear([(0, "#8A72E8"), (1, "#3A2C8E")] if e < 0 else [(0, "#4A389E"), (1, "#6B55C8")], 0, 0, 1, 0),
            stroke="#1A1450",
            width=3,
        )
        s.path(
            poly((x + e * 11, 54), (x + e * 55, 43), (x + e * 55, 333), (x + e * 11, 322)),
            stroke="#BFAEFF",
            width=2.4,
            opacity=0.6,
        )
        s.ellipse(x + e * 9, 188, 4.5, fill="#FFC94A")
    for j in range(3):
        y = 138 + j * 91
        s.hand_shade(200, y - 40, 100, "#4BE39B" if j == 1 else "#FFE7A6", 0.6 if j == 1 else 0.4, 44)
        s.path(box(106, y, 188, 10), s.v("#BFAEFF", "#5A46B8"))
        s.path(f"M106 {y:g}H294", stroke=WHITE, width=2, opacity=0.6)
        if j == 1:
            s.path(box(172, y - 66, 56, 62, 7), "none", stroke="#A5F7CE", width=3, more='stroke-dasharray="8 7"')
            s.plus(200, y - 35, 14)
            continue
        for i, g in enumerate("SARBA" if j == 0 else "RASAB"):
            s.filed(g, 125 + i * 37.5, y - 35, 0.185, (-5, 3, -3, 4, -2)[i])
    s.glints([(300, 60, 18)])


@picture("store/ticket-{}", 400, 376, "asr")
def grade_ticket(s, grade):
    s.choice(grade, lambda: s.big_letter(grade))


@picture("store/theme-changer", 400, 376)
def theme_changer(s):
    s.hand_shade(200, 190, 205, "#FFC9E0", 0.8, 187)
    s.path("M34 56H366", stroke=INK, width=17)
    s.path("M34 56H366", stroke=s.linear([(0, "#8A82C8"), (0.4, WHITE), (1, "#7A72B8")], 34, 0, 366, 0, True), width=11)
    for x in (34, 366):
        s.ellipse(x, 56, 12, fill=s.metal("gold"))
    with s.at(112, 50, 1.12, -3):
        s.jacket("cyan")
    with s.at(288, 50, 1.12, 3):
        s.jacket("pink", 1)
    s.swap(200, 282, 40)
    s.glints([(60, 110, 18), (346, 300, 18)])


@picture("store/jump-up", 400, 376)
def jump_up(s):
    s.hand_shade(200, 186, 205, "#A5F7CE", 0.9, 187, 1)
    k = TONE["green"]
    d = poly((292, 54), (362, 136), (322, 136), (322, 330), (262, 330), (262, 136), (222, 136))
    s.spot(d, 8, 10, 0.4)
    s.path(d, s.linear([(0, k[0]), (0.3, k[1]), (1, k[2], 0.12)]), stroke=WHITE, width=2)
    with s.at(170, 262, 0.98):
        s.trophy("gold")
    with s.at(196, 276, 0.76, -9):
        s.ticket(
            "green",
            lambda: (
                s.hand_shade(0, 0, 70, "#4BE39B", 0.6, 50),
                [
                    s.path(f"M-36 {y + 18:g}L0 {y - 14:g}L36 {y + 18:g}", stroke=c, width=14)
                    for y, c in ((24, "#149A6C"), (0, "#4BE39B"), (-24, "#D2FFE8"))
                ],
            ),
        )
    s.glints([(292, 40, 22), (70, 70, 16), (356, 250, 14)])


@picture("store/name-changer", 400, 376)
def name_changer(s):
    s.hand_shade(200, 186, 205, "#9BEBFF", 0.8, 187)
    s.path("M150 110L108 -8M246 98L292 -8", stroke="#C41C70", width=17)
    s.path("M150 110L108 -8M246 98L292 -8", stroke="#FF6FB0", width=11)
    with s.at(196, 206, 1, -5):
        b = box(-146, -94, 292, 196, 22)
        s.spot(b, 12, 14, 0.5)
        s.path(b, s.linear([(0, "#BFF2FF"), (0.3, "#35D0FF"), (1, "#2A5AD8")], 0, 0, 0.5, 1), stroke="#0C2B66", width=3)
        s.path(box(-36, -84, 72, 13, 6), INK, 0.75)
        s.path(box(-128, -56, 256, 138, 14), s.v("#FFFFFF", "#E2DCF8"))
        s.ellipse(-78, 10, 38, fill=s.v("#BFAEFF", "#5A3DE0"))
        s.ellipse(-78, 0, 13, fill="#F5F3FF")
        s.path("M-102 36C-102 12 -54 12 -54 36C-66 48 -90 48 -102 36Z", "#F5F3FF")
        s.path("M-22 -14H84", stroke="#5A4FA0", width=15)
        s.path("M-22 18H62M-22 44H28", stroke="#C6BEE8", width=10)
    with s.at(290, 236, 1.1, 38):
        d = "M-19 -110H19V74L0 118L-19 74Z"
        s.spot(d, 6, 9, 0.45)
        s.path("M-19 74L0 118L19 74Z", "#FFE3C0", stroke="#6A3210", width=2)
        s.path("M-7 102L0 118L7 102Z", "#2A1F4A")
        s.path(
            "M-19 -70H19V74L9 66L0 74L-9 66L-19 74Z",
            s.linear([(0, "#FFE7A6"), (0.35, "#FFC94A"), (0.7, "#F1962B"), (1, "#B8601A")], 0, 0, 1, 0),
            stroke="#6A3210",
            width=2,
        )
        s.path("M-19 -86H19V-68H-19Z", s.metal("silver"))
        s.path(
            "M-19 -86V-98Q-19 -112 0 -112Q19 -112 19 -98V-86Z",
            s.linear([(0, "#FF8CBF"), (1, "#C41C70")], 0, 0, 1, 0),
            stroke="#4A0A38",
            width=2,
        )
    s.glints([(72, 92, 20), (330, 96, 14)])


@picture("store/my-shelf", 320, 376)
def my_shelf(s):
    s.path(box(0, 0, 320, 376), s.v("#1A1748", "#2E2270", "#151036"))
    s.path("".join(f"M{int(x)} 0V376" for x in range(20, 320, 40)), stroke="#0E0B2A", width=3, opacity=0.5)
    s.path("".join(f"M{int(x)} 0V376" for x in range(22, 320, 40)), stroke="#8A72E8", width=1, opacity=0.4)
    s.beam(160, -10, 160, 330, 26, 190, "#FFE7A6", 0.75)
    s.hand_shade(160, 200, 170, "#FFD88A", 0.55, 150)
    for x in (70, 160, 250):
        s.path(f"M{int(x)} 0V16", stroke=INK, width=5)
        s.path(f"M{x - 17:g} 30L{x - 9:g} 14H{x + 9:g}L{x + 17:g} 30Z", "#FF5C9E")
        s.hand_shade(x, 34, 30, "#FFF3C8", 0.95)
        s.ellipse(x, 31, 13, 4, fill=WHITE)
    s.path("M14 312L34 288H286L306 312Z", s.v("#FFE7C0", "#C88A5A"))
    s.path(box(14, 312, 292, 20, 4), s.v("#B8703A", "#5A2A3A"))
    s.path("M16 313H304", stroke=WHITE, width=2, opacity=0.7)
    s.path(box(14, 332, 292, 36), s.linear([(0, INK, 0.55), (1, INK, 0)]))
    for x in (46, 274):
        s.path(f"M{x:g} 332V352Q{x:g} 362 {x + (12 if x < 160 else -12):g} 362", stroke="#FFC94A", width=6)
    s.ground(160, 300, 120, 12, 0.4)
    s.glints([(54, 90, 12), (272, 130, 10)], "#FFF3C8")
    s.dust(22, (20, 50, 300, 280), ("#FFF3C8",), (1, 2.4), (0.3, 0.8))


@picture("store/membership", 400, 376)
def membership(s):
    s.hand_shade(200, 176, 205, "#FFE7A6", 0.95, 180, 1)
    with s.at(200, 184, 1.16, 4):
        s.pass_("gold", "mark", dark=1)
    s.rope(52, 348, 346, 1.05, 62)
    with s.at(206, 62, 0.92, -4):
        s.crown()
    s.glints([(300, 74, 24), (92, 120, 18), (306, 200, 13)])


@picture("store/membership-small", 400, 140)
def membership_small(s):
    s.hand_shade(200, 68, 190, "#FFE7A6", 0.85, 68, 1)
    with s.at(200, 76, 0.64, 4):
        s.pass_("gold", "mark", False, dark=1)
    s.rope(92, 308, 132, 0.55, 92)
    with s.at(200, 22, 0.42):
        s.crown()
    s.glints([(262, 36, 12), (140, 50, 10)])


# ---------------------------------------------------------------- live themes and voices
@picture("store/live-{}", 400, 376, LIVE_THEMES)
def live_theme(s, n):
    """Three cards of a live theme out of drawings/live."""
    c = [r["liveThemeImageLarge"].split("/")[-1] for r in LIVE_CARDS if r["liveThemeID"] == n]
    c = [c[i] for i in ((1, 0, 2) if len(c) < 5 else (3, 0, 4) if len(c) < 8 else (5, 0, 8))]
    g = WHO[c[0].rsplit("-", 1)[1]]["group"]
    a, b = GROUP[g]["rim"]
    s.hand_shade(200, 186, 205, mix(a, WHITE, 0.4), 0.9, 187, 1)
    for name, x, y, k, r in ((c[0], 88, 176, 0.335, -5), (c[2], 312, 176, 0.335, 5), (c[1], 200, 194, 0.375, 0)):
        with s.at(x, y, k, r):
            d = box(-226, -318, 452, 636, 30)
            s.spot(d, 18, 24, 0.5)
            with s.cut(d):
                s.live_card(name)
            s.path(d, stroke=s.linear([(0, WHITE), (0.4, a), (1, b)], 0, 0, 1, 1), width=11)
    s.glints([(318, 42, 22), (58, 330, 15)])


@picture("store/voice-{}", 400, 376, ("ilsabet", "pomelline", "rookard", "kitselune", "hanselka", "odalrique"))
def voice(s, who, x=172, y=158, k=0.64, mx=296, my=236, mk=0.84):
    g = GROUP[WHO[who]["group"]]
    a, b = g["rim"]
    s.hand_shade(s.w * 0.5, s.h * 0.5, s.w * 0.51, mix(a, WHITE, 0.3), 0.8, s.h * 0.5)
    s.waves(x + 8 * k, y + 30 * k, a, b, 5, 150 * k, 28 * k)
    s.person(who, THEMES[WHO[who]["group"]][0], False, x, y, k, prop="", pose="", mouth="sing", breath=0, closed=2)
    with s.at(mx, my, mk, -8):
        s.studio_mic()
    s.glints([(342, 62, 20), (48, 300, 14)])
