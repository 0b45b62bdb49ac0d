"""The wide pictures above the pages of the store."""
import math

from goods.catalogue import picture
from goods.outlines import box, poly
from goods.tones import TONE, WHITE
from pen import exact, mix, smooth


@picture("store/banner-picks", 1672, 208)
def picks(s):
    s.path(
        box(0, 0, 1672, 208),
        s.linear([(0, "#2A0E4A"), (0.4, "#8E2AA8"), (0.75, "#FF4F9A"), (1, "#7A2AC0")], 0, 0, 1, 0.2),
    )
    s.hand_shade(980, 104, 460, "#FF8CBF", 0.6, 190)
    s.bird(760, 108, 3.4, "none", line=WHITE, width=3, opacity=0.25)
    s.streaks(620, 6)
    for i, x in enumerate((180, 420, 640)):
        s.beam(x, -10, x + 120, 260, 8, 60, "#FF8CBF", 0.35)
    for i, (who, th) in enumerate(
        (("vessaly", "midnight-parade"), ("wrennalie", "night-mail"), ("dagolin", "lantern-road"))
    ):
        x = 930 + i * 240
        d = poly((x + 52, 0), (x + 52 + 226, 0), (x + 226, 208), (x, 208))
        with s.cut(d):
            s.person(who, th, True, x + 139, 112, 0.68, closed=0, mouth="grin")
        s.path(d, stroke=WHITE, width=5)
    s.scrim(0.55, 0.6, "#1A0830")
    s.confetti(26, (470, 10, 900, 198), 1.1)


@picture("store/banner-premium", 1672, 208)
def premium(s):
    s.path(
        box(0, 0, 1672, 208),
        s.linear([(0, "#1E0A2E"), (0.4, "#5A1440"), (0.75, "#C8502E"), (1, "#5A1440")], 0, 0, 1, 0.2),
    )
    s.hand_shade(1180, 120, 560, "#FFC94A", 0.8, 190)
    s.bird(640, 108, 3.4, "none", line="#FFE7A6", width=3, opacity=0.22)
    s.streaks(560, 7, "#FFE7A6")
    for i, (x, g) in enumerate(((820, "violet"), (990, "cyan"), (1160, "gold"), (1330, "green"), (1500, "cyan"))):

        def rise(g=g):
            with s.at(0, -104, 0.78, (-7, 5, 0, -5, 7)[i]):
                l, m, d, n = TONE[g]
                s.path(box(-82, -110, 164, 240, 12), s.v(mix(m, WHITE, 0.3), m, n), stroke=l, width=9)
                s.path("M30 -110H70L-30 130H-70Z", WHITE, 0.2)
                s.bird(0, -30, 1.3, l)

        with s.at(x, 152, 0.8 if i != 2 else 0.9, (-4, 3, 0, -3, 4)[i]):
            s.torn("premium", rise, False)
    s.scrim(0.5, 0.7, "#14061E")
    s.dust(60, (620, 6, 1660, 150), ("#FFE7A6", "#FFF3C8"), (1.5, 4))
    s.glints([(900, 34, 15), (1248, 26, 22), (1420, 40, 14), (1590, 30, 16)], "#FFF3C8")


@picture("store/banner-normal", 1672, 208)
def normal(s):
    s.path(
        box(0, 0, 1672, 208),
        s.linear([(0, "#0E0B2A"), (0.45, "#2E2270"), (0.8, "#5A3DC8"), (1, "#2E2270")], 0, 0, 1, 0.15),
    )
    s.path("".join(f"M{int(x)} 0V208" for x in range(640, 1672, 64)), stroke="#0E0B2A", width=3, opacity=0.35)
    for x in range(760, 1660, 210):
        s.beam(x, -12, x, 230, 14, 120, "#BFAEFF", 0.7)
        s.ellipse(x, 2, 22, 6, fill=WHITE)
        s.hand_shade(x, 4, 46, "#D9CEFF", 0.9)
    s.bird(600, 108, 3.4, "none", line="#BFAEFF", width=3, opacity=0.22)
    s.shelf(700, 180, 980)
    for x, k, a in (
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
        s.ground(x, 180, 66, 8, 0.6)
        s.packs("normal", [(x, 181 - 145 * k - abs(a) * 0.8, k, a)], 0)
    s.scrim(0.48, 0.7)
    s.glints([(1228, 38, 18), (790, 50, 12), (1540, 52, 12)])


@picture("store/banner-space", 1672, 208)
def space(s):
    s.path(
        box(0, 0, 1672, 208),
        s.linear([(0, "#0E0B2A"), (0.45, "#2E2270"), (0.8, "#4A34B0"), (1, "#2E2270")], 0, 0, 1, 0.15),
    )
    s.bird(600, 108, 3.4, "none", line="#BFAEFF", width=3, opacity=0.22)
    for x in range(812, 1660, 240):
        s.path(box(x - 112, -20, 224, 200, 8), s.v("#151036", "#2A2166"), stroke="#6A52C8", width=5)
        s.hand_shade(x, 0, 110, "#FFE7A6", 0.5, 110)
    s.shelf(690, 180, 990)
    for i, g in enumerate("SARBARSAB"):
        s.filed(g, 740 + i * 72 + i // 3 * 24, 106, 0.41, (0, -3, 5)[i % 3])
    for x in (1484, 1580):
        s.hand_shade(x, 106, 70, "#4BE39B", 0.5)
        s.path(box(x - 37, 36, 74, 140, 9), "none", stroke="#A5F7CE", width=4, more='stroke-dasharray="11 9"')
        s.plus(x, 106, 22)
    s.scrim(0.48, 0.7)
    s.glints([(800, 40, 14), (1180, 34, 18)])


@picture("store/banner-currency", 1672, 208)
def currency(s):
    s.hall(132, ("#9B7BFF", "#5A3DE0", "#35D0FF"), None, 9)
    R = s.random
    for x, y, q, k, a in (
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
        for j in range(4):
            w = R.uniform(60, 130)
            yy = y + R.uniform(-0.35, 0.35) * q
            s.path(
                f"M{x - q * 0.4 - w:g} {yy:g}h{w:g}",
                stroke=s.linear([(0, WHITE, 0), (1, WHITE, 0.7)], x - q * 0.4 - w, 0, x - q * 0.4, 0, True),
                width=R.uniform(2, 5),
            )
        s.ground(x, min(200, y + q * 0.56), q * 0.5, q * 0.09, 0.6)
        s.cur(k, x, y, q, a)
    s.scrim(0.5, 0.8)
    s.glints([(1200, 92, 16), (1336, 46, 18), (1650, 78, 18), (960, 84, 14)])


@picture("store/banner-helpers", 1672, 208)
def helpers(s):
    s.path(box(0, 0, 1672, 208), s.linear([(0, "#120E2C"), (0.5, "#2A2560"), (1, "#3A2C7E")], 0, 0, 1, 0.2))
    s.path("".join(f"M{int(x)} 0V208" for x in range(90, 1672, 150)), stroke="#0B0A1C", width=5, opacity=0.55)
    s.path("".join(f"M{int(x)} 0V208" for x in range(94, 1672, 150)), stroke="#8A82D0", width=1.5, opacity=0.4)
    s.path("M0 186H1672", stroke="#0B0A1C", width=30, opacity=0.35)
    for x, c in ((860, "#FF8CBF"), (1240, "#FFE7A6"), (1560, "#9BEBFF")):
        s.hand_shade(x, 60, 320, c, 0.42, 170)
    p = [(x, 16 + 16 * math.sin((x - 600) / 62) ** 2) for x in range(560, 1700, 31)]
    s.path(f"M{exact(p[0])}" + smooth(p), stroke="#0B0A1C", width=3.5)
    for i, (x, y) in enumerate(p[1::2]):
        c = ("#FF8CBF", "#FFE7A6", "#9BEBFF")[i % 3]
        s.hand_shade(x, y + 9, 22, c, 0.8)
        s.ellipse(x, y + 8, 5, 7, fill=mix(c, WHITE, 0.5))
    ch = lambda t: (
        lambda: [
            s.path(f"M-30 {y + 14:g}L0 {y - 12:g}L30 {y + 14:g}", stroke=TONE[t][i], width=12)
            for i, y in ((2, 18), (1, -4), (0, -26))
        ]
    )
    for x, y, k, a, t, f in (
        (800, 118, 0.62, -8, "cyan", lambda: s.icon("people", 0, 0, 110, "#D6F8FF")),
        (1130, 122, 0.62, 6, "green", ch("green")),
        (1462, 118, 0.62, -5, "gold", lambda: s.icon("cards", 0, 0, 110, "#FFF3C8")),
    ):
        with s.at(x, y, k, a):
            s.ticket(t, f)
        s.pin(x - 4, y - 42, "pink")
    for x, k, a, n in ((968, 0.44, 5, "glow"), (1298, 0.46, -5, "flare"), (1620, 0.44, 6, "spark")):
        with s.at(x, 118, k, a):
            s.matter(n)
        s.pin(x, 44, "gold")
    s.scrim(0.48, 0.75)
