"""Pictures of messages, of leaving and of accounts."""

from artists.groups import GROUP
from artists.wardrobe import THEMES
from goods.catalogue import picture, recipe
from goods.outlines import box, polygon
from goods.sheet import WHO
from goods.tones import WHITE

GROUPS = dict(  # who stands in front, at the left and at the right
    velvet=("saffirene", "rookard", "oriandra"),
    aurora=("ilsabet", "tomavir", "ysenne"),
    lantern=("hanselka", "odalrique", "ottavelle"),
    orchard=("pomelline", "dexwyn", "marizelle"),
    comet=("kitselune", "emeriq", "wrennalie"),
)


@picture("message/poster", 800, 560)
def poster(sheet):
    """All groups on one stage."""
    sheet.hall(372, ("#FF4F9A", "#9B7BFF", "#35D0FF"), (400, 150, 4.9), 9)
    sheet.confetti(70, (20, 30, 780, 300))
    for x, group, pose, hand in (
        (84, "velvet", "heart", 1),
        (242, "aurora", "wave", 1),
        (400, "lantern", "", -1),
        (558, "orchard", "wave", -1),
        (716, "comet", "peace", -1),
    ):
        light, _ = GROUP[group]["rim"]
        theme = THEMES[group][0]
        front, left, right = GROUPS[group]
        sheet.halo(x, 292, 96, light, 0.75, 120)
        sheet.beam(x, 0, x, 420, 8, 80, light, 0.6)
        sheet.person(left, theme, False, x - 42, 276, 0.27, prop="", pose="", breath=0)
        sheet.person(right, theme, False, x + 42, 276, 0.27, prop="", pose="", breath=0)
        doing = dict(pose=pose, hand=hand, prop="mic" if group == "lantern" else "")
        sheet.person(front, theme, False, x, 300, 0.34, breath=0, closed=0, mouth="grin", **doing)
    sheet.path(box(0, 396, 800, 90), sheet.downwards("#5A3DC8", "#1E1650", "#14102E"))
    edge = sheet.linear([(0, "#FF4F9A"), (0.5, WHITE), (1, "#35D0FF")], 0, 0, 800, 0, True)
    sheet.path("M0 397H800", stroke=edge, width=4)
    for i, group in enumerate(GROUPS):
        sheet.emblem(group, 84 + i * 158, 411, 20, GROUP[group]["colour"])
    sheet.crowd(466, 1.25)


@picture("exit-zh", 480, 200)
def leave(sheet):
    """Five artists wave at the back door."""
    back_door(sheet)
    for x in (64, 416):
        sheet.path(f"M{x - 10} 12H{x + 10}L{x + 17} 28H{x - 17}Z", "#14102E")
        sheet.halo(x, 34, 66, "#FFE7A6", 0.9)
        sheet.ellipse(x, 29, 12, 4, fill=WHITE)
        sheet.beam(x, 28, x, 220, 12, 70, "#FFE7A6", 0.5)
    waving = dict(pose="wave", prop="", hand_moved=(-8, -92), closed=0, mouth="grin", breath=0)
    for who, x, y, size, hand in (
        ("wrennalie", 58, 104, 0.35, -1),
        ("dexwyn", 424, 104, 0.35, 1),
        ("rookard", 150, 98, 0.35, -1),
        ("hanselka", 332, 98, 0.35, 1),
        ("ysenne", 241, 92, 0.37, 1),
    ):
        sheet.person(who, "rehearsal-room", False, x, y, size, hand=hand, **waving)
    sheet.path(box(0, 160, 480, 40), sheet.linear([(0, "#0B0A28", 0), (1, "#0B0A28", 0.7)]))
    sheet.dust(16, (10, 8, 470, 60), ("#FFE7A6",), (0.8, 1.8))


def back_door(sheet):
    """A brick wall at night, and warm light from the open door."""
    dark = "#0A0820"
    sheet.fill(sheet.downwards("#0B0A28", "#1E1850", "#2A1C58"))
    sheet.path("".join(f"M0 {y}H480" for y in range(12, 200, 13)), stroke=dark, width=2, opacity=0.7)
    joints = "".join(f"M{x + row % 2 * 14} {row * 13}v12" for row in range(16) for x in range(0, 480, 28))
    sheet.path(joints, stroke=dark, width=2, opacity=0.5)
    sheet.path(box(150, 8, 180, 200, 4), dark)
    sheet.path(box(158, 16, 164, 190), sheet.downwards("#FFE7A6", "#FF9A6A", "#C43B70"))
    sheet.halo(240, 90, 250, "#FFB06A", 0.75, 150)
    door = polygon((158, 16), (104, 30), (104, 200), (158, 200))
    sheet.path(door, sheet.downwards("#5A2A6A", "#2A1240"), stroke=dark, width=3)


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
    """Diamonds fly out of a present."""
    night = "#1A0620", "#6A1450", "#D84A6A", "#240A26"
    sheet.hall(158, ("#FF4F9A", "#FF8A5A", "#FFC94A"), None, 5, night)
    sheet.halo(200, 100, 230, "#FFC94A", 0.8, 130)
    sheet.beam(200, 130, 200, -40, 46, 130, "#FFF3C8", 0.95)
    with sheet.at(206, 210, 0.78):
        sheet.gift(is_open=True)
    sheet.diamonds(
        [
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
        ]
    )
    sheet.confetti(34, (14, 10, 386, 150), 0.7)
    sheet.glints([(226, 66, 15), (168, 44, 11), (316, 74, 11)])


@picture("images/store/card-packs-en", 912, 200)
def card_packs(sheet):
    """Artists look out of open packs."""
    ground = [(0, "#2A0E4A"), (0.35, "#8E2AA8"), (0.65, "#FF4F9A"), (1, "#3A2AA8")]
    sheet.fill(sheet.linear(ground, 0, 0, 1, 0.25))
    sheet.halo(456, 120, 520, "#FFE7A6", 0.6, 130)
    sheet.streaks(0, 9)
    sheet.confetti(50, (10, 6, 902, 80), 0.8)
    for x, turn, who, kind in (
        (96, -3, "kitselune", "normal"),
        (276, 2, "dexwyn", "group"),
        (456, 0, "ilsabet", "premium"),
        (636, -2, "oriandra", "special"),
        (816, 3, "hanselka", "year"),
    ):
        with sheet.at(x, 180, 0.84, turn):
            sheet.torn(kind, lambda: bust(sheet, who))
    sheet.glints([(196, 40, 14), (546, 36, 18), (724, 48, 12)], "#FFF3C8")


def bust(sheet, who):
    look = dict(pose="", prop="", closed=0, mouth="grin", breath=0, film=0, glasses="round" if who == "dexwyn" else "")
    with sheet.cut("M-150 -260H150V-40H-150Z"):
        sheet.person(who, THEMES[WHO[who]["group"]][0], False, 0, -142, 0.47, **look)


recipe("images/store/card-packs-ja", 912, 200, "images/store/card-packs-en")
recipe("images/store/card-packs-zh-tw", 912, 200, "images/store/card-packs-en")


@picture("images/emblems/kestrava", 96, 96)
def emblem(sheet):
    sheet.ellipse(48, 48, 46, fill=sheet.linear([(0, "#FF4F9A"), (0.5, "#9B7BFF"), (1, "#35D0FF")], 0, 0, 1, 0.4))
    sheet.ellipse(48, 48, 41, fill=sheet.downwards("#2E2A62", "#14122B"))
    sheet.halo(48, 48, 40, "#9B7BFF", 0.4)
    sheet.kestrel(48, 49, 0.76, sheet.linear([(0, "#FF4F9A"), (0.5, "#C9B6FF"), (1, "#35D0FF")], 15, 0, 81, 0, True))
