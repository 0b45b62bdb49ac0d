"""The large pictures of the store's news."""
import math

from goods.catalogue import picture
from goods.outlines import box, polygon
from goods.tones import INK, WHITE
from pen import mix, star


@picture("store/news-weekly", 1672, 1016)
def weekly(sheet):
    sheet.hall(
        700, ("#FF4F9A", "#C43BD0", "#9B7BFF"), (836, 250, 6.4), 7, sky=("#12061E", "#4A1450", "#C43B88", "#1A0A2C")
    )
    sheet.beam(836, -30, 836, 1000, 60, 620, "#FFB0D4", 0.8)
    sheet.confetti(90, (40, 40, 1632, 520), 1.6)
    for who, theme, x, y, hand, card in (
        ("norriven", "midnight-parade", 266, 574, -1, -9),
        ("tamsaya", "lantern-road", 1416, 570, 1, 9),
        ("dexwyn", "street-bloom", 548, 562, -1, -7),
        ("kitselune", "paper-wings", 1124, 562, 1, 7),
        ("oriandra", "stage-door", 836, 540, 1, 7),
    ):
        sheet.person(
            who,
            theme,
            False,
            x,
            y,
            1.16 if x != 836 else 1.24,
            pose="map",
            hand=hand,
            card=card,
            prop="",
            closed=0,
            mouth="grin" if who in ("dexwyn", "oriandra", "tamsaya") else "smile",
            hand_moved=(16, 24),
            breath=0,
            glasses="round" if who == "dexwyn" else "",
        )
    sheet.path(box(0, 860, 1672, 156), sheet.linear([(0, "#1A0A2C", 0), (1, "#12061E", 0.8)]))
    sheet.dust(70, (20, 500, 1650, 1000), ("#FFC9E0", WHITE, "#FFE7A6"), (2, 5), (0.4, 0.9), lambda x, y: y < 760)


@picture("store/news-premium", 1672, 1016)
def premium(sheet):
    sheet.hall(720, ("#FF8A3A", "#C8502E", "#FF4F9A"), None, 7, sky=("#12061E", "#4A143E", "#A83A3E", "#1A0A1E"))
    sheet.halo(836, 470, 760, "#FFC94A", 0.85, 560)
    sheet.beam(836, 640, 836, -140, 190, 420, "#FFF3C8", 0.95)
    sheet.kestrel(836, 250, 8.6, "none", line="#FFE7A6", width=5, opacity=0.34)
    sheet.confetti(110, (60, 30, 1612, 700), 1.8)
    sheet.shadow_below(836, 980, 620, 60, 0.8)
    for x, size, turn in ((330, 1.2, -16), (1342, 1.2, 16), (520, 1.4, -8), (1152, 1.4, 8)):
        sheet.packs("premium", [(x, 880 - abs(x - 836) * 0.05, size, turn)])

    def rise():
        with sheet.cut("M-300 -500H300V-70H-300Z"), sheet.at(0, -184, 0.8, 3):
            sheet.halo(0, 0, 250, "#FFF3C8", 0.9, 290)
            sheet.card("hanselka", "embers-and-silk")

    with sheet.at(836, 786, 1.95):
        sheet.torn("premium", rise)
    with sheet.at(1110, 500, 1.5, 40):
        sheet.torn_off("premium")
    sheet.dust(120, (420, 60, 1252, 900), ("#FFF3C8", "#FFE7A6", WHITE), (2, 6))
    sheet.glints([(1060, 190, 50), (610, 330, 36), (1010, 620, 30), (690, 130, 24)], "#FFF8DC")


@picture("store/news-my-store", 1672, 1016)
def my_store(sheet):
    sheet.path(box(0, 0, 1672, 1016), sheet.downwards("#0B0A28", "#231A5C", "#3A2478", "#14102E"))
    sheet.dust(90, (0, 0, 1672, 300), sizes=(1, 3))
    x = -10
    while x < 1672:
        w = sheet.random.uniform(90, 170)
        h = sheet.random.uniform(420, 640)
        sheet.path(box(x, 860 - h, w, h), "#151036")
        for u in range(int(x) + 16, int(x + w) - 18, 32):
            for v in range(int(880 - h), 800, 44):
                if sheet.random.random() < 0.4:
                    sheet.path(
                        box(u, v, 12, 18),
                        sheet.random.choice(("#FFD88A", "#FF8CBF", "#8A72E8")),
                        sheet.random.choice((0.25, 0.6, 0.9)),
                    )
        x += w + 4
    sheet.path(box(236, 150, 1200, 730, 10), sheet.downwards("#4A3A9E", "#2E2270", "#1E1650"))
    sheet.path("".join(f"M240 {int(y)}H1432" for y in range(190, 880, 36)), stroke="#151036", width=3, opacity=0.6)
    sheet.halo(836, 560, 760, "#FFC98A", 0.6, 460)
    sheet.path(box(316, 300, 1040, 512, 10), "#14102E")
    sheet.path(box(332, 316, 1008, 480, 4), sheet.linear([(0, "#FFE7A6"), (0.5, "#F0A05A"), (1, "#B8502E")]))
    T = [
        lambda: sheet.packs("premium", [(-62, -66, 0.44, -8), (62, -66, 0.44, 8), (0, -70, 0.48, 0)], False),
        lambda: sheet.diamonds([(-66, -34, 82, -8), (66, -34, 82, 8), (0, -52, 112, 0)]),
        lambda: sheet.heap("headphone", [(-70, -40, 84, -8), (70, -40, 84, 8), (0, -56, 116, 0)]),
        lambda: [
            sheet.point_stack(-76, -4, 38, 4, 11),
            sheet.point_stack(76, -4, 38, 3, 11),
            sheet.point_stack(0, -2, 44, 7, 12),
        ],
        lambda: sheet.materials(0.36, 0, -70, 84, 5),
        lambda: sheet.small_tickets(),
    ]
    for j in range(2):
        for i in range(3):
            x, y = 332 + 336 * i, 316 + 240 * j
            sheet.halo(x + 168, y + 60, 170, "#FFF8DC", 0.85, 130)
            sheet.path(box(x, y + 204, 336, 36), sheet.downwards("#FFD8A0", "#A85A3A"))
            sheet.path(f"M{x:g} {y + 206:g}h336", stroke=WHITE, width=3, opacity=0.7)
            sheet.ellipse(x + 168, y + 6, 44, 8, fill=WHITE)
            sheet.shadow_below(x + 168, y + 204, 140, 12, 0.45)
            with sheet.at(x + 168, y + 200, 1.06):
                T[j * 3 + i]()
    for x in (332, 668, 1004, 1340):
        sheet.path(f"M{x:g} 308V804", stroke="#2B2170", width=17)
        sheet.path(f"M{x - 5:g} 308V804", stroke="#8A72E8", width=3)
    sheet.path(box(324, 308, 1024, 496, 6), stroke="#2B2170", width=18)
    sheet.path(box(314, 298, 1044, 516, 10), stroke="#8A72E8", width=3)
    sheet.path(polygon((520, 316), (620, 316), (380, 796), (332, 796), (332, 690)), WHITE, 0.10)
    sheet.path(polygon((1180, 316), (1210, 316), (970, 796), (940, 796)), WHITE, 0.12)
    n = 14
    w = 1128 / n  # awning
    for i in range(n):
        a = 272 + i * w
        sheet.path(
            f"M{290 + i * 1092 / n:g} 214L{290 + (i + 1) * 1092 / n:g} 214L{a + w:g} 318Q{a + w / 2:g} 352 {a:g} 318Z",
            sheet.downwards("#FF8CBF", "#FF4F9A", "#C41C70")
            if i % 2
            else sheet.downwards("#FFFFFF", "#EDE6FF", "#BDB2E6"),
        )
    sheet.path(box(278, 198, 1116, 22, 6), sheet.downwards("#BFAEFF", "#5A3DE0"))
    sheet.ellipse(836, 128, 74, fill="#14102E", more='stroke="#FF8CBF" stroke-width="7"')
    sheet.halo(836, 128, 150, "#FF4F9A", 0.55)
    sheet.kestrel(836, 128, 1.3, sheet.downwards(WHITE, "#FFC9E0", "#FF8CBF"))
    sheet.path("M836 202V214", stroke="#14102E", width=10)
    sheet.path(box(0, 872, 1672, 144), sheet.downwards("#4A3A9E", "#1E1650", "#0E0B2A"))
    sheet.path("M0 874H1672", stroke="#BFAEFF", width=3, opacity=0.6)
    sheet.halo(836, 930, 640, "#FFB06A", 0.75, 62)
    for i in range(26):
        u = sheet.random.uniform(300, 1340)
        sheet.path(
            f"M{u:g} {sheet.random.uniform(890, 1004):g}h{sheet.random.uniform(30, 130):g}",
            stroke="#FFD8A0",
            width=3,
            opacity=0.35,
        )
    for x in (130, 1542):
        sheet.path(f"M{x:g} 930V420", stroke="#0B0A1C", width=15)
        sheet.path(f"M{x - 3:g} 930V420", stroke="#6A5AC8", width=3)
        sheet.halo(x, 392, 190, "#FFE7A6", 0.9)
        sheet.path(f"M{x - 26:g} 420L{x - 36:g} 350H{x + 36:g}L{x + 26:g} 420Z", sheet.downwards("#FFFFFF", "#FFD88A"))
        sheet.path(f"M{x - 44:g} 350L{x:g} 322L{x + 44:g} 350Z", "#14102E")
        sheet.path(f"M{x - 26:g} 930H{x + 26:g}", stroke="#0B0A1C", width=16)
    for x in (262, 1410):
        sheet.shadow_below(x, 900, 70, 12, 0.6)
        for i in range(9):
            a = math.radians(-160 + i * 17.5)
            sheet.ellipse(
                x + 52 * math.cos(a), 800 + 46 * math.sin(a), 24, fill=("#149A6C", "#1DB374", "#2FC98A")[i % 3]
            )
        for i in range(7):
            sheet.path(
                star(x + sheet.random.uniform(-56, 56), sheet.random.uniform(748, 806), 11, 5),
                ("#FF8CBF", "#FFE7A6")[i % 2],
            )
        sheet.path(f"M{x - 46:g} 818H{x + 46:g}L{x + 34:g} 898H{x - 34:g}Z", sheet.downwards("#FF8A5A", "#9A2F48"))
        sheet.path(f"M{x - 50:g} 822H{x + 50:g}", stroke="#FFB08A", width=13)


@picture("store/news-voices", 1672, 1016)
def voices(sheet):
    sheet.path(box(0, 0, 1672, 1016), sheet.linear([(0, "#0A1030"), (0.5, "#1E2A7A"), (1, "#4A2A9A")], 0, 0, 1, 1))
    for row in range(8):  # foam on the studio wall
        for i in range(12):
            x, y = i * 140, row * 128
            colour = "#2A3A96" if (i + row) % 2 else "#1A2266"
            sheet.path(polygon((x, y), (x + 140, y), (x + 70, y + 64)), mix(colour, WHITE, 0.10), 0.6)
            sheet.path(polygon((x, y), (x + 70, y + 64), (x, y + 128)), colour, 0.6)
            sheet.path(polygon((x + 140, y), (x + 140, y + 128), (x + 70, y + 64)), mix(colour, INK, 0.25), 0.6)
            sheet.path(polygon((x, y + 128), (x + 70, y + 64), (x + 140, y + 128)), mix(colour, INK, 0.4), 0.6)
    sheet.path(box(0, 0, 1672, 1016), sheet.linear([(0, INK, 0.55), (0.5, INK, 0.1), (1, INK, 0.5)], 0, 0, 1, 0))
    sheet.halo(760, 470, 820, "#35D0FF", 0.6, 560)
    sheet.halo(1320, 300, 520, "#B06BFF", 0.6)
    sheet.waves(740, 500, "#9BEBFF", "#B06BFF", 9, 330, 74, 50)
    sheet.beam(300, -30, 700, 900, 30, 260, "#9BEBFF", 0.5)
    sheet.beam(1420, -30, 960, 900, 30, 260, "#D9B8FF", 0.5)
    sheet.person("ilsabet", "first-light", False, 740, 452, 1.62, prop="", pose="", breath=0, closed=2, mouth="sing")
    with sheet.at(1150, 600, 2.2, -8):
        sheet.studio_mic()
    for x, y, size, turn in (
        (300, 240, 110, -14),
        (1390, 210, 130, 12),
        (210, 560, 76, 10),
        (1520, 470, 84, -10),
        (470, 120, 60, 8),
    ):
        sheet.icon("note", x, y, size, "#D6F8FF" if x < 800 else "#E6D0FF", turn)
    sheet.path(box(0, 800, 1672, 216), sheet.linear([(0, "#0A1030", 0), (1, "#0A1030", 0.75)]))
    sheet.glints([(1290, 380, 40), (420, 360, 26), (1010, 190, 24)])
    sheet.dust(60, (40, 60, 1632, 980), ("#9BEBFF", WHITE, "#D9B8FF"), (2, 5), (0.4, 0.9), lambda x, y: 480 < x < 1300)
