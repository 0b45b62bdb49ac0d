"""Small signs, which must be known at 40 or 80 pixels."""

import math

from goods.catalogue import picture
from goods.outlines import box, polygon
from goods.tones import NIGHT, TONE, WHITE
from pen import oval, smooth, star, xy

GOLD = TONE["gold"][:3]
GOALS = {  # what a mission is about, and the icon for it
    "songs": "note",
    "artist": "people",
    "enhance": "wand",
    "packs": "cards",
    "missions": "mission",
    "watch": "monitor",
    "collect": "book",
    "event": "spark",
    "star-league": "star",
}
TICKETS = {"artist-ticket": ("cyan", "people"), "event-ticket": ("violet", "spark"), "jump-up": ("green", "up")}
PACKS = {
    "year-cards": "year",
    "limited-cards": "limited",
    "normal-cards": "normal",
    "premium-cards": "premium",
}
PHOTOS = {"live-photo": ("film", "pink"), "live-sound": ("volume", "cyan")}


@picture("goal/{}", 80, 80, GOALS)
def goal(sheet, name):
    sheet.path(box(1, 1, 78, 78, 12), sheet.downwards("#322D64", "#1B183C"), stroke="#5B56A8", width=2)
    sheet.path("M12 3H68", stroke=WHITE, width=1.6, opacity=0.35)
    sheet.halo(40, 40, 36, "#35D0FF", 0.4)
    sheet.icon(GOALS[name], 40, 40, 48, sheet.downwards("#C4F4FF", "#35D0FF", "#1FA6E8"))


# ---------------------------------------------------------------- 40 x 40
def disc(sheet):
    sheet.ellipse(20, 20, 19, fill=sheet.downwards("#3A3670", "#1B183C"), more='stroke="#8A82D0" stroke-width="1.600"')
    sheet.path("M8 12Q20 -1 32 12", stroke=WHITE, width=1.2, opacity=0.4)


@picture("badge/normal", 40, 40)
def normal_badge(sheet):
    disc(sheet)
    sheet.tiny_pack(20, 20, 0.96, "violet", "white")


@picture("badge/premium", 40, 40)
def premium_badge(sheet):
    disc(sheet)
    sheet.tiny_pack(20, 20, 0.96, "pink", "gold")


@picture("badge/ticket", 40, 40)
def ticket_badge(sheet):
    disc(sheet)
    with sheet.at(20, 20, 0.38):
        sheet.small_ticket("cyan", "star")


@picture("badge/limited", 40, 40)
def limited_badge(sheet):
    disc(sheet)
    sheet.ellipse(20, 20, 11.5, fill=sheet.downwards("#FFF3C8", "#FFC94A", "#F1962B"))
    sheet.ellipse(20, 20, 8.4, fill="#2E1608")
    sheet.path("M20 14.500V20L24 22.500", stroke="#FFE7A6", width=2.4)


@picture("mark/season", 40, 40)
def season_mark(sheet):
    for x, top, foot in ((4, 15, 36), (12.4, 9, 30), (20.8, 5, 23), (29.2, 3, 15)):
        bar = polygon((x, top + 2), (x + 6.4, top - 2), (x + 6.4, foot - 5), (x, foot))
        sheet.path(bar, sheet.downwards(*GOLD), stroke="#6A3210", width=1.4)


@picture("mark/tolvaneth", 40, 40)
def tolvaneth_mark(sheet):
    sheet.kestrel(20, 20, 0.5, sheet.downwards("#D6F8FF", "#35D0FF", "#1478D4"), False, 1, "#0C2B66", 1.6)
    sheet.kestrel(20, 20, 0.47, sheet.downwards("#D6F8FF", "#35D0FF", "#1FA6E8"))


# ---------------------------------------------------------------- goods, 80 x 80
@picture("goods/{}", 80, 80, TICKETS)
def small_ticket(sheet, name):
    with sheet.at(40, 40, 0.9):
        sheet.small_ticket(*TICKETS[name])


@picture("goods/card-ticket", 80, 80)
def card_ticket(sheet):
    with sheet.at(40, 40, 0.222, -8):
        sheet.ticket("cyan", lambda: sheet.big_letter("a"), "a")


@picture("goods/group-ticket", 80, 80)
def group_ticket(sheet):
    with sheet.at(39, 42, 0.9):
        sheet.small_ticket("pink", "people")
    sheet.path(star(65, 17, 13, 6.2), sheet.downwards(*GOLD), stroke="#4A2210", width=2)


@picture("goods/{}", 80, 80, PACKS)
def small_pack(sheet, name):
    sheet.packs(PACKS[name], [(40, 40, 0.245, 7)])


@picture("goods/{}", 80, 80, PHOTOS)
def photo(sheet, name):
    icon, tone = PHOTOS[name]
    with sheet.at(34, 36, 1, -8):
        outline = box(-28, -28, 56, 58, 4)
        sheet.shadow(outline, 3, 4, 0.5)
        sheet.path(outline, "#F5F3FF")
        sheet.path(box(-23, -23, 46, 40), sheet.downwards("#2B2A8C", "#8C4FD0", "#FF8CBF"))
        with sheet.cut(box(-23, -23, 46, 40)):
            sheet.halo(0, 6, 26, "#FFE7A6", 0.7)
            sheet.kestrel(0, -4, 0.46, WHITE, True, 0.9)
            sheet.path("M-24 17V9Q0 2 24 9V17Z", "#14122B")
    sheet.ellipse(57, 57, 20, fill=NIGHT)
    sheet.ellipse(57, 57, 17.5, fill=sheet.downwards(*TONE[tone][:3]))
    sheet.icon(icon, 57, 57, 24, TONE[tone][3])


@picture("goods/space", 80, 80)
def space(sheet):
    sheet.small_card(26, 42, "violet", -12)
    sheet.small_card(47, 38, "cyan", 6)
    sheet.plus(60, 61, 13)


@picture("goods/theme-changer", 80, 80)
def theme_changer(sheet):
    sheet.small_card(23, 34, "cyan", -12)
    sheet.small_card(57, 34, "pink", 12)
    sheet.swap(40, 58, 11.5)


@picture("goods/face", 80, 80)
def face(sheet):
    sheet.ellipse(40, 40, 35, fill=sheet.metal("gold"))
    sheet.ellipse(40, 40, 30, fill=sheet.downwards("#9B7BFF", "#4A34B8"))
    with sheet.cut(oval(40, 40, 30, 30)):
        sheet.halo(40, 32, 30, "#D9CEFF", 0.7)
        sheet.ellipse(40, 33, 11.5, 13, fill="#1B183C")
        sheet.path("M14 74C14 48 66 48 66 74Z", "#1B183C")
        sheet.path("M29 30C30 19 50 19 51 30", stroke="#9BEBFF", width=1.8, opacity=0.8)
    sheet.ellipse(40, 40, 30, fill="none", more='stroke="#2A1048" stroke-width="1.500"')
    sheet.path("M12 28Q20 12 36 8", stroke=WHITE, width=2.4, opacity=0.8)


@picture("goods/live-card", 80, 80)
def live_card(sheet):
    with sheet.at(40, 40, 1, 7):
        outline = box(-25, -34, 50, 68, 6)
        sheet.shadow(outline, 3, 4, 0.5)
        sheet.path(outline, "#1B1440", stroke="#BFAEFF", width=2.4)
        sheet.path(box(-15, -30, 30, 60, 2), sheet.downwards("#D9CEFF", "#9B7BFF", "#4A22C8"))
        for x in (-20, 20):
            sheet.path(
                f"M{x} -26V28", stroke="#D9CEFF", width=5, more='stroke-dasharray="5 6" style="stroke-linecap:butt"'
            )
        sheet.path("M-6 -11L11 0L-6 11Z", WHITE, stroke=WHITE, width=2.5)


@picture("goods/gift", 80, 80)
def gift(sheet):
    with sheet.at(40, 73, 0.37):
        sheet.gift()


@picture("goods/birthday", 80, 80)
def birthday(sheet):
    """A cake with a candle."""
    sheet.shadow_below(40, 71, 36, 6, 0.6)
    sheet.ellipse(40, 69, 34, 6, fill=sheet.metal("silver"))
    pink = sheet.linear([(0, "#FFC9E0"), (0.4, "#FF6FB0"), (1, "#C41C70")], 0, 0, 1, 0)
    sheet.path("M12 46V64Q40 76 68 64V46Z", pink, stroke="#6A0A3E", width=1.6)
    sheet.path("M12 55Q40 67 68 55V60Q40 72 12 60Z", "#FFC94A")
    cream = (
        "M11 44C11 34 69 34 69 44C69 52 64 54 61 50C58 60 51 60 49 53C46 62 37 62 35 53C32 60 25 59 23 51"
        "C18 55 11 51 11 44Z"
    )
    sheet.path(cream, sheet.downwards("#FFFFFF", "#FFE3EF"), stroke="#C87AA8", width=1.2)
    for x, colour in ((22, "#FF5D7D"), (58, "#FF5D7D"), (30, "#FFC94A"), (50, "#FFC94A")):
        sheet.ellipse(x, 42, 3.4, fill=colour)
    sheet.path("M36 41V22H44V41Z", sheet.downwards("#9BEBFF", "#1590D8"), stroke="#0C2B66", width=1.2)
    sheet.path("M36 34L44 29M36 28L42 23", stroke=WHITE, width=2)
    sheet.halo(40, 13, 17, "#FFC94A", 0.9)
    sheet.path("M40 3C47 11 46 19 40 19C34 19 33 11 40 3Z", sheet.downwards("#FFF3C8", "#FF9A3A"))


@picture("goods/backdrop", 80, 80)
def backdrop(sheet):
    frame = box(4, 12, 72, 56, 8)
    sheet.shadow(frame, 3, 4, 0.5)
    sheet.path(frame, sheet.metal("gold"))
    with sheet.cut(box(9, 17, 62, 46, 4)):
        sheet.path(box(0, 0, 80, 80), sheet.downwards("#0B0A2C", "#3A2A8E", "#9B5AE0"))
        sheet.dust(12, (12, 18, 68, 36), sizes=(0.6, 1.3))
        sheet.beam(20, 14, 36, 54, 2, 9, "#FF8CBF", 0.9)
        sheet.beam(60, 14, 44, 54, 2, 9, "#9BEBFF", 0.9)
        sheet.ellipse(57, 27, 5.5, fill="#FFF3C8")
        sheet.path("M0 66V54Q40 46 80 54V66Z", "#14122B")
        sheet.path("M0 54Q40 46 80 54", stroke="#FF8CBF", width=1.8)
        sheet.kestrel(40, 42, 0.27, WHITE, True)


@picture("goods/voice", 80, 80)
def voice(sheet):
    """A megaphone."""
    turns = [math.radians(turn) for turn in range(-46, 47, 23)]
    for radius, width, opacity in ((14, 5, 1), (23, 4.4, 0.8), (32, 3.6, 0.5)):
        points = [(44 + radius * math.cos(turn), 36 + radius * math.sin(turn)) for turn in turns]
        sheet.path(f"M{xy(points[0])}" + smooth(points), stroke="#9BEBFF", width=width, opacity=opacity)
    with sheet.at(31, 42, 1, -10):
        edge = "#4A0A38"
        sheet.path("M-14 9L-8 30H2L-2 10Z", "#C41C70", stroke=edge, width=1.6)
        sheet.path("M-10 -12L20 -27V27L-10 12Z", sheet.downwards(*TONE["pink"][:3]), stroke=edge, width=2)
        sheet.path(box(-26, -12, 18, 24, 7), sheet.downwards(*GOLD), stroke="#6A3210", width=2)
        mouth = sheet.downwards("#FFE3EF", "#FF8CBF")
        sheet.ellipse(20, 0, 6, 27, fill=mouth, more=f'stroke="{edge}" stroke-width="2"')
        sheet.path("M-5 -10L14 -20", stroke=WHITE, width=3, opacity=0.7)


@picture("goods/membership", 80, 80)
def membership(sheet):
    with sheet.at(40, 48, 0.33):
        sheet.stage_pass("gold", "mark", True, 150, 170)


@picture("goods/star-pass", 80, 80)
def star_pass(sheet):
    with sheet.at(40, 40, 0.43):
        sheet.stage_pass("gold", "star", False, 132, 160)


@picture("goods/mystery", 80, 80)
def mystery(sheet):
    sheet.shadow_below(40, 72, 36, 6, 0.6)
    sheet.halo(40, 40, 39, "#9B7BFF", 0.6)
    sheet.path("M12 30H68L64 72H16Z", sheet.downwards("#4A4690", "#1B183C"), stroke="#8A82D0", width=2)
    sheet.path("M7 17H73L71 32H9Z", sheet.downwards("#6A64B8", "#2E2A62"), stroke="#8A82D0", width=2)
    sheet.path("M10 19H70", stroke=WHITE, width=1.6, opacity=0.5)
    sheet.letter("?", 40, 51, 30, sheet.downwards(*GOLD), 0, "#14122B", 5)


@picture("goods/material", 80, 80)
def material(sheet):
    """One of the three: which, is drawn when it is given."""
    with sheet.at(40, 40, 0.2, 7):
        sheet.material("any")
        sheet.path(box(-125, -170, 250, 340, 8), stroke=sheet.prism(), width=14)
        sheet.letter("?", 0, -6, 168, "#2A1266")


@picture("goods/nickname", 80, 80)
def nickname(sheet):
    with sheet.at(37, 46, 1, -6):
        plate = box(-33, -19, 66, 38, 8)
        sheet.shadow(plate, 3, 4, 0.5)
        sheet.path(plate, sheet.downwards("#9BEBFF", "#35D0FF", "#1478D4"), stroke="#0C2B66", width=1.6)
        sheet.path(box(-27, -12, 54, 26, 5), "#F5F3FF")
        sheet.path("M-18 -2H8M-18 7H-4", stroke="#6E69A6", width=5)
    sheet.icon("pencil", 56, 27, 42, "#14122B")
    sheet.icon("pencil", 55, 26, 37, sheet.downwards(*GOLD))


@picture("goods/pass-points", 80, 80)
def pass_points(sheet):
    sheet.halo(40, 40, 40, "#FFC94A", 0.6)
    outline = star(38, 39, 35, 17)
    sheet.shadow(outline, 3, 4, 0.5)
    sheet.path(outline, sheet.downwards(*GOLD), stroke="#8A4A12", width=4)
    sheet.path(outline, sheet.downwards(*GOLD))
    sheet.path(polygon((38, 8), (46, 28), (38, 40), (30, 28)), WHITE, 0.5)
    sheet.plus(61, 60, 12)
