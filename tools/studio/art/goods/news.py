"""The large pictures of the store's news."""

import math

from goods.catalogue import picture
from goods.outlines import box, polygon
from goods.tones import INK, WHITE
from pen import mix, star


@picture("store/news-weekly", 1672, 1016)
def weekly(sheet):
    """Five artists show their cards."""
    night = "#12061E", "#4A1450", "#C43B88", "#1A0A2C"
    sheet.hall(700, ("#FF4F9A", "#C43BD0", "#9B7BFF"), (836, 250, 6.4), 7, night)
    sheet.beam(836, -30, 836, 1000, 60, 620, "#FFB0D4", 0.8)
    sheet.confetti(90, (40, 40, 1632, 520), 1.6)
    showing = dict(pose="map", prop="", closed=0, hand_moved=(16, 24), breath=0)
    for who, theme, x, y, size, hand, card, mouth in (
        ("norriven", "midnight-parade", 266, 574, 1.16, -1, -9, "smile"),
        ("tamsaya", "lantern-road", 1416, 570, 1.16, 1, 9, "grin"),
        ("dexwyn", "street-bloom", 548, 562, 1.16, -1, -7, "grin"),
        ("kitselune", "paper-wings", 1124, 562, 1.16, 1, 7, "smile"),
        ("oriandra", "stage-door", 836, 540, 1.24, 1, 7, "grin"),
    ):
        glasses = "round" if who == "dexwyn" else ""
        sheet.person(who, theme, False, x, y, size, card, hand=hand, mouth=mouth, glasses=glasses, **showing)
    sheet.path(box(0, 860, 1672, 156), sheet.linear([(0, "#1A0A2C", 0), (1, "#12061E", 0.8)]))
    sheet.dust(70, (20, 500, 1650, 1000), ("#FFC9E0", WHITE, "#FFE7A6"), (2, 5), (0.4, 0.9), lambda x, y: y < 760)


@picture("store/news-premium", 1672, 1016)
def premium(sheet):
    """A card of grade S rises from its pack."""
    night = "#12061E", "#4A143E", "#A83A3E", "#1A0A1E"
    sheet.hall(720, ("#FF8A3A", "#C8502E", "#FF4F9A"), None, 7, night)
    sheet.halo(836, 470, 760, "#FFC94A", 0.85, 560)
    sheet.beam(836, 640, 836, -140, 190, 420, "#FFF3C8", 0.95)
    sheet.kestrel(836, 250, 8.6, "none", line="#FFE7A6", width=5, opacity=0.34)
    sheet.confetti(110, (60, 30, 1612, 700), 1.8)
    sheet.shadow_below(836, 980, 620, 60, 0.8)
    for x, size, turn in ((330, 1.2, -16), (1342, 1.2, 16), (520, 1.4, -8), (1152, 1.4, 8)):
        sheet.packs("premium", [(x, 880 - abs(x - 836) * 0.05, size, turn)])

    def rising_card():
        with sheet.cut("M-300 -500H300V-70H-300Z"), sheet.at(0, -184, 0.8, 3):
            sheet.halo(0, 0, 250, "#FFF3C8", 0.9, 290)
            sheet.card("hanselka", "embers-and-silk")

    with sheet.at(836, 786, 1.95):
        sheet.torn("premium", rising_card)
    with sheet.at(1110, 500, 1.5, 40):
        sheet.torn_off("premium")
    sheet.dust(120, (420, 60, 1252, 900), ("#FFF3C8", "#FFE7A6", WHITE), (2, 6))
    sheet.glints([(1060, 190, 50), (610, 330, 36), (1010, 620, 30), (690, 130, 24)], "#FFF8DC")


# ---------------------------------------------------------------- a shop in the town at night
@picture("store/news-my-store", 1672, 1016)
def my_store(sheet):
    sheet.fill(sheet.downwards("#0B0A28", "#231A5C", "#3A2478", "#14102E"))
    sheet.dust(90, (0, 0, 1672, 300), sizes=(1, 3))
    town(sheet)
    sheet.path(box(236, 150, 1200, 730, 10), sheet.downwards("#4A3A9E", "#2E2270", "#1E1650"))
    sheet.path("".join(f"M240 {y}H1432" for y in range(190, 880, 36)), stroke="#151036", width=3, opacity=0.6)
    sheet.halo(836, 560, 760, "#FFC98A", 0.6, 460)
    shop_window(sheet)
    awning(sheet)
    shop_sign(sheet)
    street(sheet)
    for x in (130, 1542):
        street_lamp(sheet, x)
    for x in (262, 1410):
        flower_pot(sheet, x)


def town(sheet):
    """Houses with some lit windows, which the shop hides for the most part."""
    x = -10
    while x < 1672:
        wide, high = sheet.random.uniform(90, 170), sheet.random.uniform(420, 640)
        sheet.path(box(x, 860 - high, wide, high), "#151036")
        for left in range(int(x) + 16, int(x + wide) - 18, 32):
            for top in range(int(880 - high), 800, 44):
                if sheet.random.random() < 0.4:
                    light = sheet.random.choice(("#FFD88A", "#FF8CBF", "#8A72E8"))
                    sheet.path(box(left, top, 12, 18), light, sheet.random.choice((0.25, 0.6, 0.9)))
        x += wide + 4


def shop_window(sheet):
    """Two rows of three, each with other goods."""
    sheet.path(box(316, 300, 1040, 512, 10), "#14102E")
    sheet.path(box(332, 316, 1008, 480, 4), sheet.linear([(0, "#FFE7A6"), (0.5, "#F0A05A"), (1, "#B8502E")]))
    for i, draw_goods in enumerate((premium_packs, diamonds, headphones, points, materials, tickets)):
        x, y = 332 + 336 * (i % 3), 316 + 240 * (i // 3)
        sheet.halo(x + 168, y + 60, 170, "#FFF8DC", 0.85, 130)
        sheet.path(box(x, y + 204, 336, 36), sheet.downwards("#FFD8A0", "#A85A3A"))
        sheet.path(f"M{x} {y + 206}h336", stroke=WHITE, width=3, opacity=0.7)
        sheet.ellipse(x + 168, y + 6, 44, 8, fill=WHITE)
        sheet.shadow_below(x + 168, y + 204, 140, 12, 0.45)
        with sheet.at(x + 168, y + 200, 1.06):
            draw_goods(sheet)
    for x in (332, 668, 1004, 1340):
        sheet.path(f"M{x} 308V804", stroke="#2B2170", width=17)
        sheet.path(f"M{x - 5} 308V804", stroke="#8A72E8", width=3)
    sheet.path(box(324, 308, 1024, 496, 6), stroke="#2B2170", width=18)
    sheet.path(box(314, 298, 1044, 516, 10), stroke="#8A72E8", width=3)
    sheet.path(polygon((520, 316), (620, 316), (380, 796), (332, 796), (332, 690)), WHITE, 0.10)
    sheet.path(polygon((1180, 316), (1210, 316), (970, 796), (940, 796)), WHITE, 0.12)


def premium_packs(sheet):
    sheet.packs("premium", [(-62, -66, 0.44, -8), (62, -66, 0.44, 8), (0, -70, 0.48, 0)], False)


def diamonds(sheet):
    sheet.diamonds([(-66, -34, 82, -8), (66, -34, 82, 8), (0, -52, 112, 0)])


def headphones(sheet):
    sheet.heap("headphone", [(-70, -40, 84, -8), (70, -40, 84, 8), (0, -56, 116, 0)])


def points(sheet):
    sheet.point_stack(-76, -4, 38, 4, 11)
    sheet.point_stack(76, -4, 38, 3, 11)
    sheet.point_stack(0, -2, 44, 7, 12)


def materials(sheet):
    sheet.materials(0.36, 0, -70, 84, 5)


def tickets(sheet):
    for x, y, tone, icon, turn in (
        (-64, -44, "cyan", "people", -12),
        (64, -44, "green", "up", 10),
        (0, -78, "gold", "cards", -3),
    ):
        with sheet.at(x, y, 1.5):
            sheet.small_ticket(tone, icon, turn)


def awning(sheet):
    for i in range(14):
        left, wide = 272 + i * 1128 / 14, 1128 / 14
        cloth = f"M{290 + i * 78} 214L{368 + i * 78} 214L{left + wide:g} 318Q{left + wide / 2:g} 352 {left:g} 318Z"
        colours = ("#FF8CBF", "#FF4F9A", "#C41C70") if i % 2 else ("#FFFFFF", "#EDE6FF", "#BDB2E6")
        sheet.path(cloth, sheet.downwards(*colours))
    sheet.path(box(278, 198, 1116, 22, 6), sheet.downwards("#BFAEFF", "#5A3DE0"))


def shop_sign(sheet):
    sheet.ellipse(836, 128, 74, fill="#14102E", more='stroke="#FF8CBF" stroke-width="7"')
    sheet.halo(836, 128, 150, "#FF4F9A", 0.55)
    sheet.kestrel(836, 128, 1.3, sheet.downwards(WHITE, "#FFC9E0", "#FF8CBF"))
    sheet.path("M836 202V214", stroke="#14102E", width=10)


def street(sheet):
    """It is wet and reflects the window."""
    sheet.path(box(0, 872, 1672, 144), sheet.downwards("#4A3A9E", "#1E1650", "#0E0B2A"))
    sheet.path("M0 874H1672", stroke="#BFAEFF", width=3, opacity=0.6)
    sheet.halo(836, 930, 640, "#FFB06A", 0.75, 62)
    for _ in range(26):
        x, y = sheet.anywhere((300, 890, 1340, 1004))
        sheet.path(f"M{x:g} {y:g}h{sheet.random.uniform(30, 130):g}", stroke="#FFD8A0", width=3, opacity=0.35)


def street_lamp(sheet, x):
    sheet.path(f"M{x} 930V420", stroke="#0B0A1C", width=15)
    sheet.path(f"M{x - 3} 930V420", stroke="#6A5AC8", width=3)
    sheet.halo(x, 392, 190, "#FFE7A6", 0.9)
    sheet.path(f"M{x - 26} 420L{x - 36} 350H{x + 36}L{x + 26} 420Z", sheet.downwards("#FFFFFF", "#FFD88A"))
    sheet.path(f"M{x - 44} 350L{x} 322L{x + 44} 350Z", "#14102E")
    sheet.path(f"M{x - 26} 930H{x + 26}", stroke="#0B0A1C", width=16)


def flower_pot(sheet, x):
    sheet.shadow_below(x, 900, 70, 12, 0.6)
    for i in range(9):
        turn = math.radians(-160 + i * 17.5)
        leaves = ("#149A6C", "#1DB374", "#2FC98A")[i % 3]
        sheet.ellipse(x + 52 * math.cos(turn), 800 + 46 * math.sin(turn), 24, fill=leaves)
    for i in range(7):
        flower = star(x + sheet.random.uniform(-56, 56), sheet.random.uniform(748, 806), 11, 5)
        sheet.path(flower, ("#FF8CBF", "#FFE7A6")[i % 2])
    sheet.path(f"M{x - 46} 818H{x + 46}L{x + 34} 898H{x - 34}Z", sheet.downwards("#FF8A5A", "#9A2F48"))
    sheet.path(f"M{x - 50} 822H{x + 50}", stroke="#FFB08A", width=13)


# ---------------------------------------------------------------- a studio
@picture("store/news-voices", 1672, 1016)
def voices(sheet):
    sheet.fill(sheet.linear([(0, "#0A1030"), (0.5, "#1E2A7A"), (1, "#4A2A9A")], 0, 0, 1, 1))
    for row in range(8):
        for column in range(12):
            foam(sheet, column * 140, row * 128, "#2A3A96" if (column + row) % 2 else "#1A2266")
    sheet.fill(sheet.linear([(0, INK, 0.55), (0.5, INK, 0.1), (1, INK, 0.5)], 0, 0, 1, 0))
    sheet.halo(760, 470, 820, "#35D0FF", 0.6, 560)
    sheet.halo(1320, 300, 520, "#B06BFF", 0.6)
    sheet.waves(740, 500, "#9BEBFF", "#B06BFF", 9, 330, 74, 50)
    sheet.beam(300, -30, 700, 900, 30, 260, "#9BEBFF", 0.5)
    sheet.beam(1420, -30, 960, 900, 30, 260, "#D9B8FF", 0.5)
    sheet.person("ilsabet", "first-light", False, 740, 452, 1.62, prop="", pose="", breath=0, closed=2, mouth="sing")
    with sheet.at(1150, 600, 2.2, -8):
        sheet.studio_mic()
    for x, y, size, turn, colour in (
        (300, 240, 110, -14, "#D6F8FF"),
        (1390, 210, 130, 12, "#E6D0FF"),
        (210, 560, 76, 10, "#D6F8FF"),
        (1520, 470, 84, -10, "#E6D0FF"),
        (470, 120, 60, 8, "#D6F8FF"),
    ):
        sheet.icon("note", x, y, size, colour, turn)
    sheet.path(box(0, 800, 1672, 216), sheet.linear([(0, "#0A1030", 0), (1, "#0A1030", 0.75)]))
    sheet.glints([(1290, 380, 40), (420, 360, 26), (1010, 190, 24)])
    sheet.dust(60, (40, 60, 1632, 980), ("#9BEBFF", WHITE, "#D9B8FF"), (2, 5), (0.4, 0.9), lambda x, y: 480 < x < 1300)


def foam(sheet, x, y, colour):
    """A pyramid of the foam on the wall, lit from above."""
    tip = x + 70, y + 64
    sheet.path(polygon((x, y), (x + 140, y), tip), mix(colour, WHITE, 0.10), 0.6)
    sheet.path(polygon((x, y), tip, (x, y + 128)), colour, 0.6)
    sheet.path(polygon((x + 140, y), (x + 140, y + 128), tip), mix(colour, INK, 0.25), 0.6)
    sheet.path(polygon((x, y + 128), tip, (x + 140, y + 128)), mix(colour, INK, 0.4), 0.6)
