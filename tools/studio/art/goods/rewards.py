"""What a player is given: packs, tickets, materials, money, cups, and the tiers of the season pass."""
from goods.catalogue import drawing, picture, recipe
from goods.outlines import box, poly
from goods.packs import TEN
from goods.tones import GRADE, INK, TONE, WHITE
from pen import mix, star

SEVERAL = {
    "1": [(130, 177, 1.08, 0)],
    "5": [(78, 108, 0.62, -6), (182, 108, 0.62, 6), (66, 236, 0.54, -6), (194, 236, 0.54, 6), (130, 230, 0.62, 0)],
    "10": [
        (58, 82, 0.42, -7),
        (202, 82, 0.42, 7),
        (130, 76, 0.46, 0),
        (56, 178, 0.43, -5),
        (204, 178, 0.43, 5),
        (130, 174, 0.47, 0),
        (52, 276, 0.4, -6),
        (208, 276, 0.4, 6),
        (103, 274, 0.44, -2),
        (157, 274, 0.44, 2),
    ],
}
SHINE = dict(normal="#BFAEFF", premium="#FFD88A", special="#8E8AE8", year="#FFE7A6")
STARS = dict(c="kitselune", b="dexwyn", a="norriven", s="hanselka", r="saffirene")
ARTISTS = dict(
    c=("wrennalie", "kitselune", "emeriq"),
    b=("quillon", "clemary", "pomelline", "marizelle", "dexwyn"),
    a=("bastivar", "ysenne", "norriven", "soleneva", "tomavir"),
    s=("tamsaya", "fenrisa", "hanselka", "odalrique", "ottavelle"),
    r=("rookard", "saffirene", "oriandra", "lucanto"),
)
VIOLET = (
    ("#FFF0B8", "#E6D8FF"),
    ("#FFC94A", "#9B7BFF"),
    ("#E57F1E", "#4A22C8"),
    ("#8A3E08", "#2A0F6E"),
    ("#F2A02E", "#7348E8"),
    ("#FFE9A8", "#D9CEFF"),
    ("#FFF6D6", "#FFFFFF"),
)
SIZES = "190x201 40x40 42x37 50x50 80x80"
MONEY = dict(  # the sign of the kit, and the sizes that the tables ask for
    diamond=("diamond", SIZES),
    points=("rp", SIZES),
    coin=("coin", SIZES),
    headphone=("headphone", "42x37 50x50 80x80"),
    mic=("mic", "34x34"),
    medal=("coin", "34x34 40x40 50x50"),
)
PACKS = [(kind, count) for kind in ("normal", "premium", "special") for count in ("1", "5", "10", "30")]
PACKS += [(kind, count) for kind in ("first-year", "second-year") for count in ("5", "10", "30")]
PACKS.append(("year", "1"))
TIER = dict(
    bronze=("#D08A56", "#FFC08A"),
    silver=("#8FA0D0", "#E6EEFF"),
    gold=("#FFA93A", "#FFE7A6"),
    platinum=("#35C0E0", "#C8F8FF"),
    master=("#FF4F9A", "#9B7BFF"),
)


@picture("pack/{}-{}", 260, 360, PACKS)
def packs(s, kind, n):
    s.hand_shade(130, 180, 134, SHINE.get(kind, "#FFE7A6"), 0.85, 176, n != "1")
    if n == "30":
        with s.at(-22, 32, 0.76):
            s.carton(kind)
    else:
        s.packs(kind, SEVERAL[n])
    s.glints([(214, 40, 20), (40, 318, 14)] if n == "1" else [(228, 54, 16), (30, 312, 14), (222, 326, 11)])


@picture("pack/group", 260, 360)
def group_pack(s):
    packs(s, "group", "1")


@picture("pack/backstage-{}", 260, 360, ("week", "month"))
def backstage_pass(s, time):
    t = dict(week="cyan", month="gold")[time]
    s.hand_shade(130, 190, 134, TONE[t][0], 0.8, 170)
    with s.at(130, 216, 1.34):
        s.pass_(t, "mark")
    s.glints([(222, 96, 20), (38, 300, 14)])


@picture("material/{}", 270, 360, ("spark", "glow", "flare"))
def material(s, kind):
    with s.at(135, 180):
        s.matter(kind, 0)


@drawing("{0}/{0}", 256, 256, MONEY)
def money(s, kind):
    s.cur(MONEY[kind][0], 128, 128, 196, 0, VIOLET if kind == "medal" else ())


for kind, (_, sizes) in MONEY.items():
    for size in sizes.split():
        width, height = map(int, size.split("x"))
        scale = 208 / min(width, height)
        corner = f"{round(128 - width * scale / 2, 1):g} {round(128 - height * scale / 2, 1):g}"
        part = f"{corner} {round(width * scale, 1):g} {round(height * scale, 1):g}"
        recipe(f"{kind}/{size}", width, height, f"{kind}/{kind}", part)


# ---------------------------------------------------------------- tickets to choose with


@picture("ticket/card-{}", 400, 376, GRADE)
def card_ticket(s, grade):
    s.choice(grade, lambda: one_card(s, grade))


def one_card(s, g):
    t = GRADE[g]
    l, m, d, n = TONE[t]
    s.hand_shade(0, 0, 84, m, 0.6, 60)
    for x, a in ((-40, -14), (40, 14), (0, 0)):
        with s.at(x, abs(a) * 0.5, 0.33 if a else 0.4, a):
            s.path(
                box(-88, -124, 176, 248, 16),
                s.v(mix(m, WHITE, 0.1), d, n),
                stroke=s.prism() if g == "r" else l,
                width=12,
            )
            s.bird(0, 0, 1.5, WHITE if not a else l)
            s.path("M20 -124H60L-40 124H-80Z", WHITE, 0.16)


@picture("ticket/artist-{}", 400, 376, GRADE)
def artist_ticket(s, grade):
    s.choice(grade, lambda: in_star(s, STARS[grade], GRADE[grade]))


def in_star(s, who, t, r=43):
    s.hand_shade(0, 0, 80, TONE[t][1], 0.7, 60)
    s.path(star(0, 5, 74, 44), s.v(TONE[t][0], TONE[t][1], TONE[t][2]), stroke=WHITE, width=2.5)
    s.draw_face(who, 0, 5, r, WHITE, w=4)


@picture("ticket/group-{}", 400, 376, GRADE)
def group_ticket(s, grade):
    s.choice(grade, lambda: in_row(s, ARTISTS[grade], GRADE[grade]))


def in_row(s, who, t):
    s.hand_shade(0, 0, 90, TONE[t][1], 0.55, 56)
    n = len(who)
    for i in sorted(range(n), key=lambda i: -abs(i - (n - 1) / 2)):
        s.draw_face(
            who[i],
            (i - (n - 1) / 2) * (44 if n < 5 else 37),
            abs(i - (n - 1) / 2) * 4 - 3,
            39 - abs(i - (n - 1) / 2) * 7,
            TONE[t][0],
            w=3.5,
        )


# ---------------------------------------------------------------- leagues
@picture("league/{}", 560, 304, TIER)
def league(s, n):
    a, b = TIER[n]
    s.hall(
        222,
        (a, mix(a, "#6A4AE0", 0.5), b),
        None,
        0,
        sky=("#0A0820", mix("#1E1850", a, 0.12), mix("#3A2478", a, 0.3), "#0E0B22"),
    )
    s.beam(70, -8, 272, 262, 9, 92, b, 0.85)
    s.beam(490, -8, 288, 262, 9, 92, b, 0.85)
    for x in (70, 490):
        s.path(box(x - 17, -4, 34, 17, 5), "#07061A")
        s.ellipse(x, 14, 14, 5, fill=WHITE)
        s.hand_shade(x, 14, 42, b, 0.95)
    s.hand_shade(280, 140, 150, b, 0.75)
    s.ground(280, 272, 160, 22, 0.7)
    for q, y, c in ((128, 268, 0), (106, 254, 1)):
        s.path(
            f"M{280 - q:g} {y:g}C{280 - q:g} {y - 18:g} {280 + q:g} {y - 18:g} {280 + q:g} {y:g}"
            f"V{y + 15:g}C{280 + q:g} {y + 33:g} {280 - q:g} {y + 33:g} {280 - q:g} {y + 15:g}Z",
            s.linear([(0, "#2B2170"), (0.5, mix(a, "#4A3AA0", 0.5)), (1, "#1A1450")], 0, 0, 1, 0),
        )
        s.ellipse(
            280,
            y,
            q,
            13.5,
            fill=s.v(mix(a, "#2B2170", 0.5), "#4A3AA0"),
            more=f'stroke="{b}" stroke-width="2.500"',
        )
    if n in ("gold", "platinum", "master"):
        s.confetti(dict(gold=26, platinum=36, master=56)[n], (20, 20, 540, 220), 0.8)
    with s.at(280, 253, 0.94):
        s.trophy(n)
    s.glints([(330, 66, 18), (222, 150, 12)] + ([(160, 60, 12), (404, 96, 14)] if n in ("platinum", "master") else []))


# ---------------------------------------------------------------- the season pass
def steps(s, c="#FFC94A"):
    """Lit steps of the season pass."""
    w, h = s.w, s.h
    s.path(box(0, 0, w, h), s.v("#14102E", "#3A2478", "#6A3AA8", "#1A1440"))
    s.dust(30, (0, 0, w, h * 0.5), r=(0.8, 2))
    s.hand_shade(w / 2, h * 0.48, w * 0.56, c, 0.65, h * 0.5)
    s.beam(w / 2, -20, w / 2, h * 0.8, 26, 170, "#FFF3C8", 0.8)
    for i, (y, q) in enumerate(((h * 0.74, 118), (h * 0.83, 162), (h * 0.92, 214))):
        s.path(
            poly((w / 2 - q, y), (w / 2 + q, y), (w / 2 + q + 22, y + 12), (w / 2 - q - 22, y + 12)),
            s.v("#8A72E8", "#5A3DC8"),
        )
        s.path(box(w / 2 - q - 22, y + 12, 2 * q + 44, h * 0.09), s.v("#3A2C8E", "#1A1450"))
        s.path(f"M{w / 2 - q - 22:g} {y + 12:g}H{w / 2 + q + 22:g}", stroke=c, width=8, opacity=0.35)
        s.path(f"M{w / 2 - q - 22:g} {y + 12:g}H{w / 2 + q + 22:g}", stroke="#FFF3C8", width=3)


@picture("pass/tier-10", 400, 376)
def tier_10(s):
    steps(s, "#FF8CBF")
    s.ground(200, 284, 150, 14, 0.6)
    s.packs(
        "premium",
        [(92, 178, 0.6, -14), (308, 178, 0.6, 14), (142, 166, 0.68, -7), (258, 166, 0.68, 7), (200, 164, 0.8, 0)],
    )
    s.glints([(276, 52, 22), (70, 80, 14), (340, 90, 12)])


@picture("pass/tier-20", 400, 376)
def tier_20(s):
    steps(s, "#35D0FF")
    s.ground(200, 284, 130, 14, 0.6)
    s.hand_shade(200, 170, 170, "#9BEBFF", 0.7, 120)
    with s.at(200, 176, 0.98, -8):
        s.ticket("cyan", lambda: s.big_letter("a"), "a")
    s.glints([(322, 74, 24), (70, 250, 16), (84, 70, 13)])


@picture("pass/tier-30", 400, 376)
def tier_30(s):
    steps(s, "#FFC94A")
    s.ground(200, 290, 180, 16, 0.6)
    for i in range(26):
        x, y = s.random.uniform(14, 386), s.random.uniform(6, 150)
        q = s.random.uniform(5, 13)
        s.path(
            f"M{x:g} {y:g}L{x + q * 1.6:g} {y - q * 4.6:g}",
            stroke=s.linear([(0, "#FFE7A6", 0), (1, "#FFE7A6", 0.9)], x + q * 1.6, y - q * 4.6, x, y, True),
            width=q * 0.4,
        )
        s.path(star(x, y, q, q * 0.46), s.random.choice(("#FFE7A6", "#FFC94A", "#FFF8DC")))
    s.packs("premium", TEN)
    s.glints([(244, 150, 16), (344, 140, 14)])
