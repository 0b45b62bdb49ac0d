"""What a player is given: packs, tickets, materials, money, cups, and the tiers of the season pass."""

from goods.catalogue import drawing, picture, recipe
from goods.outlines import box, polygon
from goods.packs import TEN
from goods.tones import GRADE, TONE, WHITE
from pen import mix, star

SEVERAL = {  # packs: x, y, size and turn of each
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
PACK_LIGHT = dict(normal="#BFAEFF", premium="#FFD88A", special="#8E8AE8", year="#FFE7A6")
# whom the tickets of each grade show
IN_STAR = dict(c="kitselune", b="dexwyn", a="norriven", s="hanselka", r="saffirene")
IN_ROW = dict(
    c=("wrennalie", "kitselune", "emeriq"),
    b=("quillon", "clemary", "pomelline", "marizelle", "dexwyn"),
    a=("bastivar", "ysenne", "norriven", "soleneva", "tomavir"),
    s=("tamsaya", "fenrisa", "hanselka", "odalrique", "ottavelle"),
    r=("rookard", "saffirene", "oriandra", "lucanto"),
)
VIOLET = (  # what the coin's colours become in a medal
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
LEAGUES = dict(  # colours of the light
    bronze=("#D08A56", "#FFC08A"),
    silver=("#8FA0D0", "#E6EEFF"),
    gold=("#FFA93A", "#FFE7A6"),
    platinum=("#35C0E0", "#C8F8FF"),
    master=("#FF4F9A", "#9B7BFF"),
)


@picture("pack/{}-{}", 260, 360, PACKS)
def packs(sheet, kind, count):
    is_single = count == "1"
    sheet.halo(130, 180, 134, PACK_LIGHT.get(kind, "#FFE7A6"), 0.85, 176, not is_single)
    if count == "30":
        with sheet.at(-22, 32, 0.76):
            sheet.carton(kind)
    else:
        sheet.packs(kind, SEVERAL[count])
    sheet.glints([(214, 40, 20), (40, 318, 14)] if is_single else [(228, 54, 16), (30, 312, 14), (222, 326, 11)])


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
        sheet.material(kind, False)


@drawing("{0}/{0}", 256, 256, MONEY)
def money(sheet, kind):
    sheet.currency(MONEY[kind][0], 128, 128, 196, 0, VIOLET if kind == "medal" else ())


def middle(width, height):
    """The part of a sign's drawing that a picture of this size shows: the shorter side sees the whole sign."""
    scale = 208 / min(width, height)
    parts = 128 - width * scale / 2, 128 - height * scale / 2, width * scale, height * scale
    return " ".join(f"{round(part, 1):g}" for part in parts)


for kind, (_, sizes) in MONEY.items():
    for size in sizes.split():
        width, height = map(int, size.split("x"))
        recipe(f"{kind}/{size}", width, height, f"{kind}/{kind}", middle(width, height))


# ---------------------------------------------------------------- tickets to choose with
@picture("ticket/card-{}", 400, 376, GRADE)
def card_ticket(sheet, grade):
    sheet.ticket_pair(grade, lambda: three_cards(sheet, grade))


def three_cards(sheet, grade):
    light, main, deep, dark = TONE[GRADE[grade]]
    sheet.halo(0, 0, 84, main, 0.6, 60)
    for x, y, size, turn, mark in ((-40, 7, 0.33, -14, light), (40, 7, 0.33, 14, light), (0, 0, 0.4, 0, WHITE)):
        with sheet.at(x, y, size, turn):
            ground = sheet.downwards(mix(main, WHITE, 0.1), deep, dark)
            edge = sheet.prism() if grade == "r" else light
            sheet.path(box(-88, -124, 176, 248, 16), ground, stroke=edge, width=12)
            sheet.kestrel(0, 0, 1.5, mark)
            sheet.path("M20 -124H60L-40 124H-80Z", WHITE, 0.16)


@picture("ticket/artist-{}", 400, 376, GRADE)
def artist_ticket(sheet, grade):
    sheet.ticket_pair(grade, lambda: face_in_star(sheet, IN_STAR[grade], TONE[GRADE[grade]]))


def face_in_star(sheet, who, colours):
    light, main, deep, _ = colours
    sheet.halo(0, 0, 80, main, 0.7, 60)
    sheet.path(star(0, 5, 74, 44), sheet.downwards(light, main, deep), stroke=WHITE, width=2.5)
    sheet.face(who, 0, 5, 43, WHITE, 4)


@picture("ticket/group-{}", 400, 376, GRADE)
def group_ticket(sheet, grade):
    sheet.ticket_pair(grade, lambda: faces_in_row(sheet, IN_ROW[grade], TONE[GRADE[grade]]))


def faces_in_row(sheet, artists, colours):
    """The middle one is the largest and in front."""
    light, main, _, _ = colours
    sheet.halo(0, 0, 90, main, 0.55, 56)
    gap = 44 if len(artists) < 5 else 37
    places = [(i - (len(artists) - 1) / 2, who) for i, who in enumerate(artists)]
    for place, who in sorted(places, key=lambda entry: -abs(entry[0])):
        away = abs(place)
        sheet.face(who, place * gap, away * 4 - 3, 39 - away * 7, light, 3.5)


# ---------------------------------------------------------------- leagues
# ---------------------------------------------------------------- leagues
@picture("league/{}", 560, 304, LEAGUES)
def league(sheet, name):
    """Its cup on a stage; the higher the league, the more there is to celebrate."""
    main, bright = LEAGUES[name]
    night = "#0A0820", mix("#1E1850", main, 0.12), mix("#3A2478", main, 0.3), "#0E0B22"
    sheet.hall(222, (main, mix(main, "#6A4AE0", 0.5), bright), None, 0, night)
    sheet.beam(70, -8, 272, 262, 9, 92, bright, 0.85)
    sheet.beam(490, -8, 288, 262, 9, 92, bright, 0.85)
    for x in (70, 490):
        sheet.path(box(x - 17, -4, 34, 17, 5), "#07061A")
        sheet.ellipse(x, 14, 14, 5, fill=WHITE)
        sheet.halo(x, 14, 42, bright, 0.95)
    sheet.halo(280, 140, 150, bright, 0.75)
    sheet.shadow_below(280, 272, 160, 22, 0.7)
    pedestal_step(sheet, 268, 128, main, bright)
    pedestal_step(sheet, 254, 106, main, bright)
    glints = [(330, 66, 18), (222, 150, 12)]
    if name in ("gold", "platinum", "master"):
        sheet.confetti(dict(gold=26, platinum=36, master=56)[name], (20, 20, 540, 220), 0.8)
    if name in ("platinum", "master"):
        glints += [(160, 60, 12), (404, 96, 14)]
    with sheet.at(280, 253, 0.94):
        sheet.trophy(name)
    sheet.glints(glints)


def pedestal_step(sheet, y, half, main, bright):
    """A round step of the pedestal; half = half its width."""
    left, right = 280 - half, 280 + half
    side = (
        f"M{left} {y}C{left} {y - 18} {right} {y - 18} {right} {y}"
        f"V{y + 15}C{right} {y + 33} {left} {y + 33} {left} {y + 15}Z"
    )
    sheet.path(side, sheet.linear([(0, "#2B2170"), (0.5, mix(main, "#4A3AA0", 0.5)), (1, "#1A1450")], 0, 0, 1, 0))
    top = sheet.downwards(mix(main, "#2B2170", 0.5), "#4A3AA0")
    sheet.ellipse(280, y, half, 13.5, fill=top, more=f'stroke="{bright}" stroke-width="2.500"')


# ---------------------------------------------------------------- the season pass
# ---------------------------------------------------------------- the season pass
def lit_steps(sheet, colour):
    """What the prize of a tier lies upon."""
    width, height = sheet.width, sheet.height
    middle = width / 2
    sheet.fill(sheet.downwards("#14102E", "#3A2478", "#6A3AA8", "#1A1440"))
    sheet.dust(30, (0, 0, width, height * 0.5), sizes=(0.8, 2))
    sheet.halo(middle, height * 0.48, width * 0.56, colour, 0.65, height * 0.5)
    sheet.beam(middle, -20, middle, height * 0.8, 26, 170, "#FFF3C8", 0.8)
    for y, half in ((height * 0.74, 118), (height * 0.83, 162), (height * 0.92, 214)):
        left, right = middle - half - 22, middle + half + 22
        top = polygon((left + 22, y), (right - 22, y), (right, y + 12), (left, y + 12))
        edge = f"M{left:g} {y + 12:g}H{right:g}"
        sheet.path(top, sheet.downwards("#8A72E8", "#5A3DC8"))
        sheet.path(box(left, y + 12, right - left, height * 0.09), sheet.downwards("#3A2C8E", "#1A1450"))
        sheet.path(edge, stroke=colour, width=8, opacity=0.35)
        sheet.path(edge, stroke="#FFF3C8", width=3)


@picture("pass/tier-10", 400, 376)
def tier_10(sheet):
    lit_steps(sheet, "#FF8CBF")
    sheet.shadow_below(200, 284, 150, 14, 0.6)
    sheet.packs(
        "premium",
        [(92, 178, 0.6, -14), (308, 178, 0.6, 14), (142, 166, 0.68, -7), (258, 166, 0.68, 7), (200, 164, 0.8, 0)],
    )
    sheet.glints([(276, 52, 22), (70, 80, 14), (340, 90, 12)])


@picture("pass/tier-20", 400, 376)
def tier_20(sheet):
    lit_steps(sheet, "#35D0FF")
    sheet.shadow_below(200, 284, 130, 14, 0.6)
    sheet.halo(200, 170, 170, "#9BEBFF", 0.7, 120)
    with sheet.at(200, 176, 0.98, -8):
        sheet.ticket("cyan", lambda: sheet.big_letter("a"), "a")
    sheet.glints([(322, 74, 24), (70, 250, 16), (84, 70, 13)])


@picture("pass/tier-30", 400, 376)
def tier_30(sheet):
    lit_steps(sheet, "#FFC94A")
    sheet.shadow_below(200, 290, 180, 16, 0.6)
    for _ in range(26):
        falling_star(sheet)
    sheet.packs("premium", TEN)
    sheet.glints([(244, 150, 16), (344, 140, 14)])


def falling_star(sheet):
    x, y = sheet.anywhere((14, 6, 386, 150))
    size = sheet.random.uniform(5, 13)
    tail_x, tail_y = x + size * 1.6, y - size * 4.6
    tail = sheet.linear([(0, "#FFE7A6", 0), (1, "#FFE7A6", 0.9)], tail_x, tail_y, x, y, True)
    sheet.path(f"M{x:g} {y:g}L{tail_x:g} {tail_y:g}", stroke=tail, width=size * 0.4)
    sheet.path(star(x, y, size, size * 0.46), sheet.random.choice(("#FFE7A6", "#FFC94A", "#FFF8DC")))
