"""Pictures of messages, of leaving and of accounts."""
from artists.groups import GROUP
from artists.wardrobe import THEMES
from goods.catalogue import picture, recipe
from goods.outlines import box, polygon
from goods.sheet import WHO
from goods.tones import WHITE

GROUPS = dict(
    velvet=("saffirene", "rookard", "oriandra"),
    aurora=("ilsabet", "tomavir", "ysenne"),
    lantern=("hanselka", "odalrique", "ottavelle"),
    orchard=("pomelline", "dexwyn", "marizelle"),
    comet=("kitselune", "emeriq", "wrennalie"),
)


@picture("message/poster", 800, 560)
def poster(sheet):
    sheet.hall(372, ("#FF4F9A", "#9B7BFF", "#35D0FF"), (400, 150, 4.9), 9)
    sheet.confetti(70, (20, 30, 780, 300), 1)
    for i, (group, artists) in enumerate(GROUPS.items()):
        x = 84 + i * 158
        a, b = GROUP[group]["rim"]
        sheet.halo(x, 292, 96, a, 0.75, 120)
        sheet.beam(x, 0, x, 420, 8, 80, a, 0.6)
        for side in (-1, 1):
            sheet.person(
                artists[1 if side < 0 else 2],
                THEMES[group][0],
                False,
                x + side * 42,
                276,
                0.27,
                prop="",
                pose="",
                breath=0,
            )
        sheet.person(
            artists[0],
            THEMES[group][0],
            False,
            x,
            300,
            0.34,
            pose="wave" if i in (1, 3) else "peace" if i == 4 else "heart" if i == 0 else "",
            hand=1 if i < 2 else -1,
            prop="" if i != 2 else "mic",
            breath=0,
            closed=0,
            mouth="grin",
        )
    sheet.path(box(0, 396, 800, 90), sheet.downwards("#5A3DC8", "#1E1650", "#14102E"))
    sheet.path(
        "M0 397H800", stroke=sheet.linear([(0, "#FF4F9A"), (0.5, WHITE), (1, "#35D0FF")], 0, 0, 800, 0, True), width=4
    )
    for i, group in enumerate(GROUPS):
        sheet.emblem(group, 84 + i * 158, 411, 20, GROUP[group]["colour"])
    sheet.crowd(466, 1.25)


@picture("exit-zh", 480, 200)
def leave(sheet):
    sheet.path(box(0, 0, 480, 200), sheet.downwards("#0B0A28", "#1E1850", "#2A1C58"))
    sheet.path("".join(f"M0 {int(y)}H480" for y in range(12, 200, 13)), stroke="#0A0820", width=2, opacity=0.7)
    sheet.path(
        "".join(f"M{int(x + (row % 2) * 14)} {int(row * 13)}v12" for row in range(16) for x in range(0, 480, 28)),
        stroke="#0A0820",
        width=2,
        opacity=0.5,
    )
    sheet.path(box(150, 8, 180, 200, 4), "#0A0820")
    sheet.path(box(158, 16, 164, 190), sheet.downwards("#FFE7A6", "#FF9A6A", "#C43B70"))
    sheet.halo(240, 90, 250, "#FFB06A", 0.75, 150)
    sheet.path(
        polygon((158, 16), (104, 30), (104, 200), (158, 200)),
        sheet.downwards("#5A2A6A", "#2A1240"),
        stroke="#0A0820",
        width=3,
    )
    for x in (64, 416):
        sheet.path(f"M{x - 10:g} 12H{x + 10:g}L{x + 17:g} 28H{x - 17:g}Z", "#14102E")
        sheet.halo(x, 34, 66, "#FFE7A6", 0.9)
        sheet.ellipse(x, 29, 12, 4, fill=WHITE)
        sheet.beam(x, 28, x, 220, 12, 70, "#FFE7A6", 0.5)
    for who, x, y, hand in (
        ("wrennalie", 58, 104, -1),
        ("dexwyn", 424, 104, 1),
        ("rookard", 150, 98, -1),
        ("hanselka", 332, 98, 1),
        ("ysenne", 241, 92, 1),
    ):
        sheet.person(
            who,
            "rehearsal-room",
            False,
            x,
            y,
            0.35 if x != 241 else 0.37,
            pose="wave",
            prop="",
            hand=hand,
            hand_moved=(-8, -92),
            closed=0,
            mouth="grin",
            breath=0,
        )
    sheet.path(box(0, 160, 480, 40), sheet.linear([(0, "#0B0A28", 0), (1, "#0B0A28", 0.7)]))
    sheet.dust(16, (10, 8, 470, 60), ("#FFE7A6",), (0.8, 1.8))


recipe("exit-en", 480, 200, "exit-zh")


@picture("account-gift", 480, 270)
def account_gift(sheet):
    sheet.hall(176, ("#FF4F9A", "#9B7BFF", "#35D0FF"), (240, 66, 2.5), 7)
    sheet.halo(240, 150, 200, "#FFC9E0", 0.7, 130)
    for x, tone, turn, size in (
        (112, "cyan", -15, 1.5),
        (366, "gold", 15, 1.5),
        (150, "violet", -6, 1.7),
        (330, "green", 7, 1.7),
    ):
        sheet.small_card(x, 166, tone, turn, size)
    with sheet.at(240, 236, 0.92):
        sheet.gift()
    sheet.diamonds(
        [(120, 214, 56, -10), (168, 232, 42, 12), (354, 216, 60, 10), (312, 236, 40, -8), (398, 236, 36, 14)]
    )
    sheet.confetti(30, (20, 20, 460, 130), 0.8)
    sheet.glints([(328, 66, 20), (136, 86, 14), (378, 190, 12)])


recipe("account-gift_koKR", 480, 270, "account-gift")
recipe("account-gift_enUS", 480, 270, "account-gift")


@picture("account-joined", 400, 225)
def account_joined(sheet):
    sheet.hall(158, ("#FF4F9A", "#FF8A5A", "#FFC94A"), None, 5, sky=("#1A0620", "#6A1450", "#D84A6A", "#240A26"))
    sheet.halo(200, 100, 230, "#FFC94A", 0.8, 130)
    sheet.beam(200, 130, 200, -40, 46, 130, "#FFF3C8", 0.95)
    with sheet.at(206, 210, 0.78):
        sheet.gift(True)
    for x, y, size, turn in (
        (200, 88, 56, 0),
        (150, 62, 42, -18),
        (256, 58, 44, 16),
        (106, 92, 34, -26),
        (302, 90, 36, 24),
        (204, 32, 36, 6),
        (126, 30, 24, -14),
        (286, 24, 26, 20),
        (66, 52, 22, -20),
        (342, 46, 24, 18),
    ):
        sheet.currency("diamond", x, y, size, turn)
    sheet.confetti(34, (14, 10, 386, 150), 0.7)
    sheet.glints([(226, 66, 15), (168, 44, 11), (316, 74, 11)])


@picture("images/store/card-packs-en", 912, 200)
def card_packs(sheet):
    sheet.path(
        box(0, 0, 912, 200),
        sheet.linear([(0, "#2A0E4A"), (0.35, "#8E2AA8"), (0.65, "#FF4F9A"), (1, "#3A2AA8")], 0, 0, 1, 0.25),
    )
    sheet.halo(456, 120, 520, "#FFE7A6", 0.6, 130)
    sheet.streaks(0, 9)
    sheet.confetti(50, (10, 6, 902, 80), 0.8)
    for i, (who, kind) in enumerate(
        (
            ("kitselune", "normal"),
            ("dexwyn", "group"),
            ("ilsabet", "premium"),
            ("oriandra", "special"),
            ("hanselka", "year"),
        )
    ):
        x = 96 + i * 180
        group = WHO[who]["group"]

        def bust():
            with sheet.cut("M-150 -260H150V-40H-150Z"):
                sheet.person(
                    who,
                    THEMES[group][0],
                    False,
                    0,
                    -142,
                    0.47,
                    pose="",
                    prop="",
                    closed=0,
                    mouth="grin",
                    breath=0,
                    film=0,
                    glasses="round" if who == "dexwyn" else "",
                )

        with sheet.at(x, 180, 0.84, (-3, 2, 0, -2, 3)[i]):
            sheet.torn(kind, bust)
    sheet.glints([(196, 40, 14), (546, 36, 18), (724, 48, 12)], "#FFF3C8")


for language in ("ja", "zh-tw"):
    recipe("images/store/card-packs-" + language, 912, 200, "images/store/card-packs-en")


@picture("images/emblems/kestrava", 96, 96)
def emblem(sheet):
    sheet.ellipse(48, 48, 46, fill=sheet.linear([(0, "#FF4F9A"), (0.5, "#9B7BFF"), (1, "#35D0FF")], 0, 0, 1, 0.4))
    sheet.ellipse(48, 48, 41, fill=sheet.downwards("#2E2A62", "#14122B"))
    sheet.halo(48, 48, 40, "#9B7BFF", 0.4)
    sheet.kestrel(48, 49, 0.76, sheet.linear([(0, "#FF4F9A"), (0.5, "#C9B6FF"), (1, "#35D0FF")], 15, 0, 81, 0, True))
