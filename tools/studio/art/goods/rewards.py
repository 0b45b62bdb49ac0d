"""What a player is given: packs, tickets, materials, money, cups, and the tiers of the season pass."""
from goods.catalogue import drawing, picture, recipe
from goods.outlines import box, polygon
from goods.packs import TEN
from goods.tones import GRADE, TONE, WHITE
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
def packs(sheet, kind, count):
    sheet.halo(130, 180, 134, SHINE.get(kind, "#FFE7A6"), 0.85, 176, count != "1")
    if count == "30":
        with sheet.at(-22, 32, 0.76):
            sheet.carton(kind)
    else:
        sheet.packs(kind, SEVERAL[count])
    sheet.glints([(214, 40, 20), (40, 318, 14)] if count == "1" else [(228, 54, 16), (30, 312, 14), (222, 326, 11)])


@picture("pack/group", 260, 360)
def group_pack(sheet):
    packs(sheet, "group", "1")


@picture("pack/backstage-{}", 260, 360, ("week", "month"))
def backstage_pass(sheet, time):
    tone = dict(week="cyan", month="gold")[time]
    sheet.halo(130, 190, 134, TONE[tone][0], 0.8, 170)
    with sheet.at(130, 216, 1.34):
        sheet.stage_pass(tone, "mark")
    sheet.glints([(222, 96, 20), (38, 300, 14)])


@picture("material/{}", 270, 360, ("spark", "glow", "flare"))
def material(sheet, kind):
    with sheet.at(135, 180):
        sheet.material(kind, 0)


@drawing("{0}/{0}", 256, 256, MONEY)
def money(sheet, kind):
    sheet.currency(MONEY[kind][0], 128, 128, 196, 0, VIOLET if kind == "medal" else ())


for kind, (_, sizes) in MONEY.items():
    for size in sizes.split():
        width, height = map(int, size.split("x"))
        scale = 208 / min(width, height)
        corner = f"{round(128 - width * scale / 2, 1):g} {round(128 - height * scale / 2, 1):g}"
        part = f"{corner} {round(width * scale, 1):g} {round(height * scale, 1):g}"
        recipe(f"{kind}/{size}", width, height, f"{kind}/{kind}", part)


# ---------------------------------------------------------------- tickets to choose with


@picture("ticket/card-{}", 400, 376, GRADE)
def card_ticket(sheet, grade):
    sheet.ticket_pair(grade, lambda: one_card(sheet, grade))


def one_card(sheet, grade):
    tone = GRADE[grade]
    light, main, deep, dark = TONE[tone]
    sheet.halo(0, 0, 84, main, 0.6, 60)
    for x, turn in ((-40, -14), (40, 14), (0, 0)):
        with sheet.at(x, abs(turn) * 0.5, 0.33 if turn else 0.4, turn):
            sheet.path(
                box(-88, -124, 176, 248, 16),
                sheet.downwards(mix(main, WHITE, 0.1), deep, dark),
                stroke=sheet.prism() if grade == "r" else light,
                width=12,
            )
            sheet.kestrel(0, 0, 1.5, WHITE if not turn else light)
            sheet.path("M20 -124H60L-40 124H-80Z", WHITE, 0.16)


@picture("ticket/artist-{}", 400, 376, GRADE)
def artist_ticket(sheet, grade):
    sheet.ticket_pair(grade, lambda: in_star(sheet, STARS[grade], GRADE[grade]))


def in_star(sheet, who, tone, radius=43):
    sheet.halo(0, 0, 80, TONE[tone][1], 0.7, 60)
    sheet.path(
        star(0, 5, 74, 44), sheet.downwards(TONE[tone][0], TONE[tone][1], TONE[tone][2]), stroke=WHITE, width=2.5
    )
    sheet.face(who, 0, 5, radius, WHITE, width=4)


@picture("ticket/group-{}", 400, 376, GRADE)
def group_ticket(sheet, grade):
    sheet.ticket_pair(grade, lambda: in_row(sheet, ARTISTS[grade], GRADE[grade]))


def in_row(sheet, artists, tone):
    sheet.halo(0, 0, 90, TONE[tone][1], 0.55, 56)
    count = len(artists)
    for i in sorted(range(count), key=lambda i: -abs(i - (count - 1) / 2)):
        sheet.face(
            artists[i],
            (i - (count - 1) / 2) * (44 if count < 5 else 37),
            abs(i - (count - 1) / 2) * 4 - 3,
            39 - abs(i - (count - 1) / 2) * 7,
            TONE[tone][0],
            width=3.5,
        )


# ---------------------------------------------------------------- leagues
@picture("league/{}", 560, 304, TIER)
def league(sheet, tier):
    main, bright = TIER[tier]
    sheet.hall(
        222,
        (main, mix(main, "#6A4AE0", 0.5), bright),
        None,
        0,
        sky=("#0A0820", mix("#1E1850", main, 0.12), mix("#3A2478", main, 0.3), "#0E0B22"),
    )
    sheet.beam(70, -8, 272, 262, 9, 92, bright, 0.85)
    sheet.beam(490, -8, 288, 262, 9, 92, bright, 0.85)
    for x in (70, 490):
        sheet.path(box(x - 17, -4, 34, 17, 5), "#07061A")
        sheet.ellipse(x, 14, 14, 5, fill=WHITE)
        sheet.halo(x, 14, 42, bright, 0.95)
    sheet.halo(280, 140, 150, bright, 0.75)
    sheet.shadow_below(280, 272, 160, 22, 0.7)
    for half, y, c in ((128, 268, 0), (106, 254, 1)):
        sheet.path(
            f"M{280 - half:g} {y:g}C{280 - half:g} {y - 18:g} {280 + half:g} {y - 18:g} {280 + half:g} {y:g}"
            f"V{y + 15:g}C{280 + half:g} {y + 33:g} {280 - half:g} {y + 33:g} {280 - half:g} {y + 15:g}Z",
            sheet.linear([(0, "#2B2170"), (0.5, mix(main, "#4A3AA0", 0.5)), (1, "#1A1450")], 0, 0, 1, 0),
        )
        sheet.ellipse(
            280,
            y,
            half,
            13.5,
            fill=sheet.downwards(mix(main, "#2B2170", 0.5), "#4A3AA0"),
            more=f'stroke="{bright}" stroke-width="2.500"',
        )
    if tier in ("gold", "platinum", "master"):
        sheet.confetti(dict(gold=26, platinum=36, master=56)[tier], (20, 20, 540, 220), 0.8)
    with sheet.at(280, 253, 0.94):
        sheet.trophy(tier)
    sheet.glints(
        [(330, 66, 18), (222, 150, 12)] + ([(160, 60, 12), (404, 96, 14)] if tier in ("platinum", "master") else [])
    )


# ---------------------------------------------------------------- the season pass
def steps(sheet, colour="#FFC94A"):
    """Lit steps of the season pass."""
    width, height = sheet.width, sheet.height
    sheet.path(box(0, 0, width, height), sheet.downwards("#14102E", "#3A2478", "#6A3AA8", "#1A1440"))
    sheet.dust(30, (0, 0, width, height * 0.5), sizes=(0.8, 2))
    sheet.halo(width / 2, height * 0.48, width * 0.56, colour, 0.65, height * 0.5)
    sheet.beam(width / 2, -20, width / 2, height * 0.8, 26, 170, "#FFF3C8", 0.8)
    for i, (y, half) in enumerate(((height * 0.74, 118), (height * 0.83, 162), (height * 0.92, 214))):
        sheet.path(
            polygon(
                (width / 2 - half, y),
                (width / 2 + half, y),
                (width / 2 + half + 22, y + 12),
                (width / 2 - half - 22, y + 12),
            ),
            sheet.downwards("#8A72E8", "#5A3DC8"),
        )
        sheet.path(
            box(width / 2 - half - 22, y + 12, 2 * half + 44, height * 0.09), sheet.downwards("#3A2C8E", "#1A1450")
        )
        sheet.path(
            f"M{width / 2 - half - 22:g} {y + 12:g}H{width / 2 + half + 22:g}", stroke=colour, width=8, opacity=0.35
        )
        sheet.path(f"M{width / 2 - half - 22:g} {y + 12:g}H{width / 2 + half + 22:g}", stroke="#FFF3C8", width=3)


@picture("pass/tier-10", 400, 376)
def tier_10(sheet):
    steps(sheet, "#FF8CBF")
    sheet.shadow_below(200, 284, 150, 14, 0.6)
    sheet.packs(
        "premium",
        [(92, 178, 0.6, -14), (308, 178, 0.6, 14), (142, 166, 0.68, -7), (258, 166, 0.68, 7), (200, 164, 0.8, 0)],
    )
    sheet.glints([(276, 52, 22), (70, 80, 14), (340, 90, 12)])


@picture("pass/tier-20", 400, 376)
def tier_20(sheet):
    steps(sheet, "#35D0FF")
    sheet.shadow_below(200, 284, 130, 14, 0.6)
    sheet.halo(200, 170, 170, "#9BEBFF", 0.7, 120)
    with sheet.at(200, 176, 0.98, -8):
        sheet.ticket("cyan", lambda: sheet.big_letter("a"), "a")
    sheet.glints([(322, 74, 24), (70, 250, 16), (84, 70, 13)])


@picture("pass/tier-30", 400, 376)
def tier_30(sheet):
    steps(sheet, "#FFC94A")
    sheet.shadow_below(200, 290, 180, 16, 0.6)
    for i in range(26):
        x, y = sheet.random.uniform(14, 386), sheet.random.uniform(6, 150)
        size = sheet.random.uniform(5, 13)
        sheet.path(
            f"M{x:g} {y:g}L{x + size * 1.6:g} {y - size * 4.6:g}",
            stroke=sheet.linear([(0, "#FFE7A6", 0), (1, "#FFE7A6", 0.9)], x + size * 1.6, y - size * 4.6, x, y, True),
            width=size * 0.4,
        )
        sheet.path(star(x, y, size, size * 0.46), sheet.random.choice(("#FFE7A6", "#FFC94A", "#FFF8DC")))
    sheet.packs("premium", TEN)
    sheet.glints([(244, 150, 16), (344, 140, 14)])
