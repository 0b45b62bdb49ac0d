"""What the artists wear in each theme."""

from artists.cast import CAST


THEMES = dict(
    aurora=("first-light", "midnight-parade", "snowfield-radio"),
    orchard=("street-bloom", "juice-bar", "greenhouse-disco"),
    velvet=("static-hearts", "stage-door", "silver-matinee"),
    comet=("paper-wings", "night-mail", "map-makers"),
    lantern=("lantern-road", "river-market", "embers-and-silk"),
)


for group in THEMES:
    THEMES[group] += ("rehearsal-room",)


# what everybody wears in a theme, unless LOOK says otherwise
RULE = {
    "first-light": dict(outfit="coat", collar="fur", breath=True),
    "midnight-parade": dict(outfit="stage"),
    "snowfield-radio": dict(outfit="knit", neckwear="bigscarf", hat="phones", hat_colour="#EDEFFF"),
    "street-bloom": dict(outfit="moto", print="paint", print_colours=("#C6F24A", "#FF4F9A", "#35D0FF")),
    "juice-bar": dict(outfit="apron", pose="glass"),
    "greenhouse-disco": dict(outfit="gown", print="sequin"),
    "static-hearts": dict(outfit="moto", neckwear="choker", marks="heart"),
    "stage-door": dict(outfit="coat", collar="lapel", epaulettes=True, glasses="dark"),
    "silver-matinee": dict(outfit="gown", film=True, neckwear="pearls"),
    "paper-wings": dict(outfit="cape"),
    "night-mail": dict(outfit="postal", hat="postcap"),
    "map-makers": dict(outfit="carto", marks="ink"),
    "lantern-road": dict(outfit="robe"),
    "river-market": dict(outfit="shirt", rolled=True),
    "embers-and-silk": dict(outfit="silk"),
    "rehearsal-room": dict(outfit="sweat"),
}


# how each of them wears it
LOOK = dict(
    ilsabet={
        "first-light": dict(colours=("#F6F3FF", "#5A6FD8", "#8FE3FF"), mouth="sing", prop="mic", hand=1, mirrored=True),
        "midnight-parade": dict(
            colours=("#3A2A8A", "#E8ECFF", "#D8E0FF"),
            hat="shako",
            hat_colour="#3A2A8A",
            mouth="smile",
            pose="salute",
            hand=1,
        ),
        "snowfield-radio": dict(
            colours=("#D8447A", "#FFE9D6", "#FFD84A"), scarf="#FFE3C8", pose="ear", hand=1, mouth="soft", closed=1
        ),
        "rehearsal-room": dict(
            colours=("#7A6AE8", "#EDE9FF", "#FFC0E0"),
            back="pony",
            drape=0,
            mouth="grin",
            pose="peace",
            hand=-1,
            mirrored=True,
        ),
    },
    norrin={
        "first-light": dict(collar="lapel", colours=("#EEF1FF", "#22306E", "#8FE3FF"), mouth="soft", mirrored=True),
        "midnight-parade": dict(
            colours=("#1A1440", "#E8EAF8", "#DDE6FF"), prop="headset", mouth="open", pose="point", hand=1
        ),
        "snowfield-radio": dict(
            outfit="puffer", colours=("#3A5AE0", "#14204A", "#8FE3FF"), scarf="#E8ECFF", mouth="cool", mirrored=True
        ),
        "rehearsal-room": dict(
            outfit="hoodie",
            colours=("#5A5490", "#222222", "#8FE3FF"),
            hat="docker",
            hat_colour="#7A6AF0",
            mouth="smirk",
            pose="crossed",
            hand=1,
        ),
    },
    vessaly={
        "first-light": dict(
            colours=("#FFF4E6", "#1F7A8C", "#4BE3C0"), mouth="smile", mirrored=True, pose="wave", hand=-1
        ),
        "midnight-parade": dict(colours=("#0F4F66", "#E8ECFF", "#E4ECFF"), closed=2, mouth="sing", prop="mic", hand=-1),
        "snowfield-radio": dict(
            colours=("#F2A93A", "#7A2A5A", "#FFF3DC"),
            hat="muffs",
            hat_colour="#E85A7A",
            scarf="#E85A7A",
            mouth="grin",
            mirrored=True,
        ),
        "rehearsal-room": dict(
            outfit="tank", colours=("#F4F2FF", "#222222", "#2FA58C"), mouth="soft", pose="bottle", hand=-1, motif="wing"
        ),
    },
    toma={
        "first-light": dict(
            outfit="puffer",
            colours=("#F4F6FF", "#3A4FC8", "#8FE3FF"),
            neckwear="",
            mouth="open",
            pose="wave",
            hand=1,
            mirrored=True,
        ),
        "midnight-parade": dict(colours=("#6A2496", "#E8ECFF", "#E4E8FF"), mouth="grin", pose="point", hand=-1),
        "snowfield-radio": dict(
            colours=("#2F8A6A", "#FFF3DC", "#FFD84A"),
            scarf="#FF7A4A",
            wink=1,
            mouth="smile",
            pose="ear",
            hand=-1,
            mirrored=True,
        ),
        "rehearsal-room": dict(
            outfit="tee",
            colours=("#FF8A4A", "#ffffff", "#FFF3C4"),
            neckwear="",
            mouth="open",
            closed=1,
            pose="peace",
            hand=1,
            motif="bolt",
        ),
    },
    ysenne={
        "first-light": dict(
            colours=("#FFF0F6", "#FF9AC4", "#B06BFF"),
            hat="muffs",
            hat_colour="#FFC0DC",
            mouth="smile",
            pose="heart",
            hand=1,
            mirrored=True,
        ),
        "midnight-parade": dict(
            colours=("#C8387A", "#E8ECFF", "#F0E8FF"), hat="shako", hat_colour="#F4F2FF", mouth="open"
        ),
        "snowfield-radio": dict(
            colours=("#5A4FD0", "#FFD0E4", "#FFFFFF"),
            scarf="#FF9AC4",
            closed=1,
            mouth="smile",
            pose="ear",
            hand=-1,
            mirrored=True,
        ),
        "rehearsal-room": dict(
            colours=("#F4F2FF", "#8A6FD8", "#FF7AB0"), raglan=True, hat="clips", mouth="soft", pose="sticks", hand=1
        ),
    },
    bastian={
        "first-light": dict(
            collar="lapel",
            colours=("#F2EEE6", "#6A2A5A", "#35D0FF"),
            mouth="grin",
            pose="crossed",
            hand=-1,
            neckwear="",
            mirrored=True,
        ),
        "midnight-parade": dict(
            colours=("#7A1838", "#E8ECFF", "#E8ECFF"), mouth="open", prop="mic", hand=1, neckwear=""
        ),
        "snowfield-radio": dict(
            outfit="puffer",
            colours=("#F28A2E", "#2A1F5A", "#FFE9C4"),
            hat="docker phones",
            hat_colour="#2A3A7A",
            scarf="#3FB8A8",
            closed=1,
            mouth="open",
            mirrored=True,
        ),
        "rehearsal-room": dict(
            outfit="sweat",
            zip=True,
            colours=("#4A56B0", "#ffffff", "#FFC94A"),
            neckwear="",
            mouth="smile",
            pose="thumb",
            hand=1,
        ),
    },
    solenne={
        "first-light": dict(
            collar="lapel",
            colours=("#FBF6EE", "#C8503A", "#FFC94A"),
            hat="band",
            hat_colour="#C8503A",
            mouth="smile",
            closed=0,
            mirrored=True,
        ),
        "midnight-parade": dict(
            colours=("#F0EEFF", "#222222", "#8C7AE8"), hat="", closed=0, mouth="soft", pose="wave", hand=1
        ),
        "snowfield-radio": dict(
            colours=("#E8643A", "#FFE9C4", "#FFFFFF"),
            scarf="#FFD27A",
            closed=2,
            mouth="sing",
            prop="mic",
            hand=1,
            mirrored=True,
        ),
        "rehearsal-room": dict(
            outfit="tee",
            colours=("#FFD05A", "#ffffff", "#C8503A"),
            hat="kerchief",
            hat_colour="#5A3AA8",
            closed=0,
            mouth="grin",
            pose="heart",
            hand=-1,
            motif="heart",
        ),
    },
    pomelline={
        "street-bloom": dict(
            colours=("#3F2A9A", "#F5F3FF", "#C6F24A"),
            neckwear="choker",
            pose="flowers",
            hand=1,
            mouth="smile",
            wink=-1,
            mirrored=True,
        ),
        "juice-bar": dict(colours=("#FFF1F8", "#4A2A9A", "#C6F24A"), drink="#C6F24A", hand=-1, mouth="open", wink=0),
        "greenhouse-disco": dict(
            outfit="halter",
            colours=("#2A6AD8", "#222222", "#FFD84A"),
            print_colours=("#8FE3FF", "#FF8AC0"),
            glasses="cat",
            wink=0,
            mouth="grin",
            pose="peace",
            hand=1,
            mirrored=True,
        ),
        "rehearsal-room": dict(
            outfit="sweat",
            raglan=True,
            colours=("#F4F2FF", "#5BB86A", "#FF4F9A"),
            wink=1,
            mouth="smirk",
            pose="thumb",
            hand=-1,
            motif="star",
        ),
    },
    quillon={
        "street-bloom": dict(
            outfit="bomber",
            print_colours=("#FF4F9A", "#FFD84A", "#35D0FF"),
            colours=("#F2EEFF", "#5A2A9A", "#FF4F9A"),
            prop="guitar",
            guitar="#FFD84A",
            mouth="open",
            mirrored=True,
        ),
        "juice-bar": dict(
            colours=("#FFE9F4", "#2A6A8A", "#FFD84A"),
            hat="visor",
            hat_colour="#2A6A8A",
            drink="#FF7AB0",
            hand=1,
            mouth="smile",
        ),
        "greenhouse-disco": dict(
            outfit="blazer",
            colours=("#7A2AB8", "#1C1030", "#FFD84A"),
            print_colours=("#FF8AE0", "#8FE3FF"),
            mouth="grin",
            wink=-1,
            pose="point",
            hand=1,
            mirrored=True,
        ),
        "rehearsal-room": dict(
            outfit="hoodie",
            colours=("#F2A03A", "#222222", "#5A2A9A"),
            closed=1,
            mouth="smile",
            pose="peace",
            hand=-1,
            prop="",
        ),
    },
    marisol={
        "street-bloom": dict(
            print_colours=("#FFD84A", "#FF4F9A", "#8C6BFF"),
            colours=("#F6F0FF", "#E63E86", "#FF8A4A"),
            hat="blossoms",
            bloom=("#FFD84A", "#FF7AB0"),
            mouth="grin",
            mirrored=True,
        ),
        "juice-bar": dict(
            colours=("#FFF3D0", "#1F7A7A", "#FFD84A"), hat="flower", drink="#FF8A3A", hand=1, mouth="smile"
        ),
        "greenhouse-disco": dict(
            colours=("#F2B02E", "#222222", "#FFF3C4"),
            print_colours=("#FFFFFF", "#FF8A4A"),
            hat="flower",
            closed=1,
            mouth="open",
            pose="wave",
            hand=-1,
            mirrored=True,
        ),
        "rehearsal-room": dict(
            outfit="crop",
            colours=("#FF6F8A", "#ffffff", "#FFE3A0"),
            hat="",
            back="pony",
            drape=0,
            mouth="soft",
            pose="bottle",
            hand=1,
        ),
    },
    dex={
        "street-bloom": dict(
            outfit="track",
            print_colours=("#35D0FF", "#C6F24A", "#FF4F9A"),
            colours=("#F4F2FF", "#FF4F9A", "#5A2A9A"),
            mouth="open",
            pose="point",
            hand=1,
            mirrored=True,
        ),
        "juice-bar": dict(
            colours=("#FFD84A", "#3A1F7A", "#C6F24A"), neckwear="bow", drink="#35D0FF", hand=-1, mouth="grin"
        ),
        "greenhouse-disco": dict(
            outfit="tux",
            colours=("#E83E86", "#F5F3FF", "#2A1450"),
            print_colours=("#FFD0E8", "#FFD84A"),
            closed=1,
            mouth="grin",
            pose="thumb",
            hand=1,
            mirrored=True,
        ),
        "rehearsal-room": dict(
            colours=("#5A6AE0", "#F5F3FF", "#C6F24A"), mouth="smirk", pose="crossed", hand=-1, motif="bolt"
        ),
    },
    clemary={
        "street-bloom": dict(
            outfit="overall",
            colours=("#4A5AC8", "#FFF6F0", "#FF4F9A"),
            print="petal",
            print_colours=("#FF4F9A", "#FF9A3A"),
            hat="blossoms",
            bloom=("#FF4F9A", "#C6F24A"),
            mouth="smile",
            mirrored=True,
            neckwear="",
        ),
        "juice-bar": dict(
            colours=("#FFFFFF", "#E8503A", "#FFD84A"),
            hat="visor",
            hat_colour="#E8503A",
            drink="#FF9A2E",
            hand=-1,
            mouth="open",
            neckwear="",
            prop="",
        ),
        "greenhouse-disco": dict(
            outfit="off",
            colours=("#1F9A8A", "#222222", "#FFE34A"),
            print_colours=("#FFE34A", "#BFFFF0"),
            hat="lemon",
            mouth="sing",
            closed=2,
            prop="mic",
            hand=1,
            mirrored=True,
        ),
        "rehearsal-room": dict(
            outfit="hoodie",
            colours=("#8A5AD8", "#222222", "#FFD0A0"),
            hat="clips",
            neckwear="",
            prop="",
            mouth="grin",
            pose="fruit",
            fruit="#FF9A2E",
            hand=1,
        ),
    },
    saffira={
        "static-hearts": dict(
            colours=("#17131F", "#2A1020", "#FF3D5E"), mouth="smirk", pose="crossed", hand=1, mirrored=True
        ),
        "stage-door": dict(colours=("#5A2A6A", "#17131F", "#FF5D7D"), glasses="dark", mouth="cool", neckwear="choker"),
        "silver-matinee": dict(
            colours=("#2A2A34", "#222222", "#F0F0F6"),
            one_shoulder=True,
            hat="feather",
            hat_colour="#1A1A22",
            closed=2,
            mouth="soft",
            mirrored=True,
        ),
        "rehearsal-room": dict(
            outfit="tank",
            colours=("#1E1A2A", "#222222", "#FF5D7D"),
            neckwear="choker",
            mouth="soft",
            prop="mic",
            hand=-1,
            motif="bolt",
        ),
    },
    rook={
        "static-hearts": dict(
            colours=("#1A1620", "#8A1230", "#FF3D5E"),
            neckwear="chain",
            marks="scar",
            prop="guitar",
            guitar="#C21F3E",
            mouth="open",
            mirrored=True,
        ),
        "stage-door": dict(colours=("#8A6A4A", "#1A1620", "#E8D0A8"), marks="", neckwear="", mouth="smirk", prop=""),
        "silver-matinee": dict(
            outfit="tux",
            colours=("#1C1C24", "#F4F4FA", "#2A2A34"),
            neckwear="",
            marks="",
            prop="",
            mouth="cool",
            mirrored=True,
        ),
        "rehearsal-room": dict(
            outfit="tee",
            colours=("#D8D4E4", "#222222", "#B01E4A"),
            marks="plaster",
            neckwear="",
            mouth="smile",
            prop="",
            pose="sticks",
            hand=1,
            motif="bolt",
        ),
    },
    oriah={
        "static-hearts": dict(
            colours=("#8A1230", "#17131F", "#FFC94A"), mouth="sing", prop="mic", hand=-1, neckwear="", mirrored=True
        ),
        "stage-door": dict(colours=("#E8DCC8", "#8A1238", "#FFC94A"), mouth="grin", pose="wave", hand=1, prop=""),
        "silver-matinee": dict(
            colours=("#E8E8F0", "#222222", "#FFFFFF"),
            hat="feather",
            hat_colour="#FFFFFF",
            mouth="smile",
            prop="",
            mirrored=True,
        ),
        "rehearsal-room": dict(
            outfit="crop",
            colours=("#FF7A6A", "#ffffff", "#FFE3A0"),
            hat="kerchief",
            hat_colour="#3A2A7A",
            mouth="open",
            prop="",
            pose="heart",
            hand=-1,
        ),
    },
    lucan={
        "static-hearts": dict(
            outfit="blazer",
            shirt=True,
            colours=("#17131F", "#C21F3E", "#17131F"),
            neckwear="",
            mouth="smirk",
            pose="aim",
            hand=1,
            mirrored=True,
        ),
        "stage-door": dict(colours=("#2A3450", "#F2F0FF", "#FF5D7D"), hat="fedora", hat_colour="#2A3450", mouth="soft"),
        "silver-matinee": dict(
            outfit="tux",
            colours=("#E4E4EE", "#F8F8FC", "#1A1A22"),
            neckwear="",
            front="finger",
            mouth="smile",
            pose="flowers",
            hand=1,
            mirrored=True,
        ),
        "rehearsal-room": dict(
            outfit="blazer",
            shirt=False,
            colours=("#6A6488", "#F2F0FF", "#FF5D7D"),
            mouth="open",
            closed=1,
            pose="point",
            hand=-1,
        ),
    },
    wrenna={
        "paper-wings": dict(
            colours=("#FFF6E6", "#2F4AB8", "#FFB27A"), neckwear="", hat="", mouth="smile", mirrored=True
        ),
        "night-mail": dict(
            colours=("#2F4AB8", "#FFF3DC", "#FF9A4A"),
            hat_colour="#2F4AB8",
            neckwear="",
            pose="letter",
            hand=1,
            mouth="grin",
        ),
        "map-makers": dict(
            colours=("#2A6A6A", "#FFF6E6", "#FF7A4A"),
            marks="freckles ink",
            neckwear="",
            hat="pencil",
            mouth="soft",
            pose="pen",
            hand=-1,
            mirrored=True,
        ),
        "rehearsal-room": dict(
            outfit="overall",
            colours=("#E8643A", "#E8ECFF", "#FFE3A0"),
            print="stripe",
            print_colours=("#7A9AF0", "#fff", "#fff"),
            neckwear="",
            hat="",
            mouth="open",
            pose="wave",
            hand=1,
        ),
    },
    kitsel={
        "paper-wings": dict(
            colours=("#FFD0DC", "#5A3AA8", "#8FB0FF"), hat="", mouth="grin", pose="peace", hand=1, mirrored=True
        ),
        "night-mail": dict(
            colours=("#C8402E", "#FFF3DC", "#FFD27A"),
            hat_colour="#C8402E",
            mouth="open",
            pose="letter",
            hand=-1,
            wink=1,
        ),
        "map-makers": dict(
            colours=("#5A3AA8", "#FFF6E6", "#FF8A4A"),
            hat="goggles",
            hat_colour="#5A3AA8",
            pose="map",
            hand=1,
            mouth="smile",
            mirrored=True,
        ),
        "rehearsal-room": dict(
            outfit="sweat",
            raglan=True,
            colours=("#FFF3E0", "#FF8A4A", "#5C6BFF"),
            hat="bucket",
            hat_colour="#5C6BFF",
            marks="plaster",
            closed=1,
            mouth="open",
            motif="heart",
        ),
    },
    emeric={
        "paper-wings": dict(colours=("#BFD8FF", "#22307A", "#FFB27A"), hat="", mouth="smile", mirrored=True),
        "night-mail": dict(
            colours=("#2A6A5A", "#FFF3DC", "#FFC07A"), hat_colour="#2A6A5A", mouth="soft", pose="letter", hand=-1
        ),
        "map-makers": dict(
            colours=("#22307A", "#F6E3C0", "#E8503A"),
            marks="ink",
            hat="",
            mouth="smirk",
            pose="map",
            hand=-1,
            mirrored=True,
        ),
        "rehearsal-room": dict(
            outfit="hoodie",
            colours=("#E8D8C0", "#222222", "#3F55C8"),
            hat="beanie",
            hat_colour="#3F55C8",
            mouth="grin",
            pose="crossed",
            hand=1,
        ),
    },
    hanae={
        "lantern-road": dict(
            outfit="mantle", colours=("#B8242A", "#E8A83A", "#FFE9B0"), pose="lamp", hand=1, mouth="soft", mirrored=True
        ),
        "river-market": dict(
            colours=("#3A6A9A", "#FFF0DC", "#FFC94A"),
            hat="kerchief",
            hat_colour="#C8302A",
            mouth="smile",
            pose="basket",
        ),
        "embers-and-silk": dict(
            colours=("#1A1026", "#4A1430", "#FF8A3A"), neck="high", hat="flower", mouth="smile", mirrored=True
        ),
        "rehearsal-room": dict(
            colours=("#F4ECF8", "#C8302A", "#C8302A"), raglan=True, hat="", mouth="grin", motif="note"
        ),
    },
    jorund={
        "lantern-road": dict(
            colours=("#A82A20", "#3A1420", "#FFC94A"),
            print="flame",
            print_colours=("#FFB04A", "#FF7A2E"),
            mouth="smile",
            pose="sticks",
            hand=-1,
            mirrored=True,
        ),
        "river-market": dict(
            outfit="overall", short=1, colours=("#2A5A6A", "#E8843A", "#FFE3A0"), mouth="grin", pose="crossed", hand=1
        ),
        "embers-and-silk": dict(colours=("#16202A", "#1F3A40", "#FF9A3A"), neck="high", mouth="cool", mirrored=True),
        "rehearsal-room": dict(
            outfit="tee",
            colours=("#5A7A5A", "#ffffff", "#FFE9C4"),
            mouth="open",
            closed=1,
            pose="sticks",
            hand=1,
            motif="note",
        ),
    },
    tamsa={
        "lantern-road": dict(
            outfit="mantle",
            colours=("#E8A02E", "#B82A22", "#FFE9B0"),
            mouth="smile",
            pose="point",
            hand=1,
            mirrored=True,
            prop="",
        ),
        "river-market": dict(
            outfit="apron",
            colours=("#FFE3B0", "#2A8A7A", "#FF6A3D"),
            mouth="open",
            pose="fruit",
            fruit="#E8402E",
            hand=-1,
            prop="",
        ),
        "embers-and-silk": dict(
            neck="tube", colours=("#241030", "#5A1A2A", "#FFB04A"), mouth="soft", closed=0, prop="", mirrored=True
        ),
        "rehearsal-room": dict(
            outfit="tank", colours=("#FF7A4A", "#222222", "#FFF3C4"), mouth="grin", pose="thumb", hand=1, prop="headset"
        ),
    },
    odalric={
        "lantern-road": dict(
            outfit="wrap",
            colours=("#7A1626", "#2A1020", "#FFC94A"),
            print="wave",
            print_colours=("#E8A03A", "#E8A03A", "#fff"),
            neckwear="",
            mouth="soft",
            closed=0,
            pose="lamp",
            hand=-1,
            mirrored=True,
        ),
        "river-market": dict(colours=("#F2E6D0", "#5A2A3A", "#FF8A3A"), neckwear="kerchief", mouth="grin"),
        "embers-and-silk": dict(
            outfit="blazer",
            colours=("#140E1E", "#4A1226", "#FF8A3A"),
            neckwear="chain",
            mouth="smirk",
            pose="point",
            hand=1,
            mirrored=True,
        ),
        "rehearsal-room": dict(
            zip=True,
            colours=("#C87A2A", "#ffffff", "#FFF3DC"),
            neckwear="",
            mouth="open",
            marks="",
            prop="mic",
            hand=-1,
        ),
    },
    fenrisa={
        "lantern-road": dict(
            colours=("#B8242A", "#222222", "#FFD27A"),
            hat="shako",
            hat_colour="#7A1626",
            mouth="smile",
            outfit="stage",
            mirrored=True,
        ),
        "river-market": dict(
            outfit="vest",
            colours=("#5A3A8A", "#FFF0DC", "#FFC94A"),
            hat="straw",
            hat_colour="#F0CC88",
            mouth="open",
            pose="wave",
            hand=1,
        ),
        "embers-and-silk": dict(
            neck="off",
            colours=("#1A1A30", "#4A1A3A", "#FF7A2E"),
            mouth="sing",
            closed=2,
            prop="mic",
            hand=-1,
            mirrored=True,
        ),
        "rehearsal-room": dict(
            colours=("#3F8A7A", "#E8ECFF", "#FFE9C4"),
            back="pony",
            drape=0,
            mouth="smirk",
            pose="crossed",
            hand=-1,
            motif="star",
        ),
    },
    mirovane={
        "lantern-road": dict(
            outfit="robe", colours=("#E8B04A", "#7A1626", "#B8242A"), mouth="smile", closed=0, mirrored=True
        ),
        "river-market": dict(
            outfit="shirt",
            colours=("#7AA8B8", "#8A2A3E", "#FFE9C4"),
            hat="straw",
            hat_colour="#D8B070",
            closed=0,
            mouth="soft",
            pose="basket",
        ),
        "embers-and-silk": dict(
            neck="high",
            colours=("#201430", "#5A1E3A", "#FFB04A"),
            closed=2,
            mouth="sing",
            prop="mic",
            hand=1,
            mirrored=True,
        ),
        "rehearsal-room": dict(
            outfit="knit",
            colours=("#C8708A", "#F4ECF8", "#FFE3A0"),
            closed=0,
            glasses="half",
            frame="#8A5A3A",
            mouth="smile",
        ),
    },
    dagolin={
        "lantern-road": dict(
            outfit="vest",
            colours=("#C8302A", "#FFD27A", "#FFE9B0"),
            neckwear="",
            mouth="open",
            pose="peace",
            hand=-1,
            mirrored=True,
        ),
        "river-market": dict(
            outfit="tee",
            colours=("#FFF0DC", "#222222", "#1E6A72"),
            neckwear="kerchief",
            mouth="smile",
            pose="fruit",
            fruit="#C6D83A",
            hand=1,
            print="stripe",
            print_colours=("#3F8AA8", "#fff", "#fff"),
            motif="",
        ),
        "embers-and-silk": dict(
            neck="v", colours=("#0E1E26", "#1F3A3A", "#FF9A3A"), neckwear="", mouth="smirk", wink=1, mirrored=True
        ),
        "rehearsal-room": dict(
            colours=("#3A3A5E", "#FF9A3D", "#FF9A3D"),
            raglan=True,
            outfit="sweat",
            neckwear="",
            mouth="grin",
            closed=1,
            pose="wave",
            hand=1,
            motif="wing",
        ),
    },
    yulienka={
        "lantern-road": dict(
            outfit="mantle", colours=("#F6E4C4", "#C8302A", "#FFC94A"), print="", mouth="soft", mirrored=True
        ),
        "river-market": dict(
            outfit="apron",
            colours=("#F2A0A0", "#FFF6E6", "#C8302A"),
            print="dots",
            print_colours=("#FFFFFF", "#fff", "#fff"),
            hat="kerchief",
            hat_colour="#3A5A9A",
            mouth="open",
            pose="flowers",
            hand=-1,
        ),
        "embers-and-silk": dict(
            neck="v",
            colours=("#2A1636", "#6A2040", "#FFB04A"),
            print="",
            closed=0,
            mouth="smile",
            glasses="round",
            pose="heart",
            hand=1,
            mirrored=True,
        ),
        "rehearsal-room": dict(
            outfit="hoodie", colours=("#8FB8E8", "#222222", "#FFF6E6"), print="", hat="pencil", mouth="grin", closed=1
        ),
    },
    perrowan={
        "lantern-road": dict(
            outfit="robe",
            colours=("#8A1E26", "#F2DEB0", "#E8A83A"),
            hat="",
            mouth="smile",
            pose="lamp",
            hand=1,
            mirrored=True,
        ),
        "river-market": dict(outfit="shirt", colours=("#FFF3DC", "#2A6A7A", "#E8503A"), mouth="grin", pose="basket"),
        "embers-and-silk": dict(
            neck="v", colours=("#1E1420", "#4A2A26", "#FFA04A"), hat="", mouth="soft", mirrored=True
        ),
        "rehearsal-room": dict(
            outfit="sweat",
            zip=True,
            colours=("#6A8A9A", "#ffffff", "#FFD27A"),
            hat="",
            closed=1,
            mouth="open",
            pose="thumb",
            hand=-1,
        ),
    },
    ottavelle={
        "lantern-road": dict(
            outfit="wrap",
            colours=("#E8503A", "#7A1626", "#FFE08A"),
            print="petal",
            print_colours=("#FFD05A", "#FFE9C4"),
            mouth="grin",
            pose="wave",
            hand=1,
            mirrored=True,
        ),
        "river-market": dict(
            outfit="apron",
            colours=("#7A3AA8", "#FFD05A", "#E8402E"),
            hat="kerchief",
            hat_colour="#FFD05A",
            mouth="open",
            pose="fruit",
            fruit="#F2603A",
            hand=-1,
        ),
        "embers-and-silk": dict(
            neck="off",
            colours=("#2A0E24", "#7A1A30", "#FFC04A"),
            mouth="sing",
            closed=2,
            prop="mic",
            hand=1,
            mirrored=True,
        ),
        "rehearsal-room": dict(
            colours=("#FF8AB0", "#ffffff", "#FFF3C4"),
            hat="band",
            hat_colour="#FFF3C4",
            mouth="smile",
            pose="peace",
            hand=-1,
            motif="heart",
        ),
    },
    sandorel={
        "lantern-road": dict(
            outfit="robe",
            colours=("#6A1420", "#E8C88A", "#F2B03A"),
            hat="",
            mouth="soft",
            pose="lamp",
            hand=-1,
            mirrored=True,
        ),
        "river-market": dict(
            outfit="shirt",
            colours=("#3A5A8A", "#C8402E", "#FFE9C4"),
            print="stripe",
            print_colours=("#F4F2FF", "#fff", "#fff"),
            hat="docker",
            hat_colour="#2A3A5A",
            mouth="open",
        ),
        "embers-and-silk": dict(
            neck="high", colours=("#141A2A", "#2A2A40", "#FF8A3A"), hat="", mouth="cool", mirrored=True
        ),
        "rehearsal-room": dict(
            outfit="hoodie",
            colours=("#8A3A4A", "#222222", "#FFE9C4"),
            hat="docker",
            hat_colour="#F2B04A",
            mouth="grin",
            prop="mic",
            hand=1,
        ),
    },
    ismarelle={
        "lantern-road": dict(
            outfit="wrap",
            colours=("#5A1420", "#E8A03A", "#FFC94A"),
            hat="headwrap",
            hat_colour="#F2A82E",
            mouth="open",
            pose="point",
            hand=1,
            mirrored=True,
        ),
        "river-market": dict(
            outfit="apron",
            colours=("#F2603A", "#2A2A5A", "#FFD05A"),
            hat="headwrap",
            hat_colour="#3FB8A8",
            mouth="smile",
            pose="spoons",
            hand=-1,
        ),
        "embers-and-silk": dict(
            neck="halter",
            colours=("#1A0E2A", "#5A1A40", "#FF9A3A"),
            hat="headwrap",
            hat_colour="#3A1440",
            mouth="cool",
            closed=0,
            pose="",
            mirrored=True,
        ),
        "rehearsal-room": dict(
            outfit="tee",
            colours=("#5A5AD0", "#ffffff", "#FFD05A"),
            hat="headwrap",
            hat_colour="#E83E6A",
            mouth="grin",
            pose="crossed",
            hand=1,
            motif="note",
        ),
    },
    wilmarek={
        "lantern-road": dict(
            outfit="wrap",
            colours=("#E8C05A", "#8A1E26", "#C8302A"),
            mouth="hum",
            closed=0,
            pose="lamp",
            hand=-1,
            mirrored=True,
        ),
        "river-market": dict(
            outfit="vest", colours=("#8A4A2A", "#E8F0F4", "#FFB04A"), mouth="smile", hat="straw", hat_colour="#E8D0A0"
        ),
        "embers-and-silk": dict(
            neck="v", colours=("#10142A", "#2A2450", "#FF8A4A"), mouth="soft", closed=2, mirrored=True
        ),
        "rehearsal-room": dict(
            colours=("#9AD0C8", "#ffffff", "#2A4A7A"), mouth="grin", pose="peace", hand=1, motif="wing"
        ),
    },
)


# what belongs to an artist's own picture only
SIGNATURE = (
    "prop",
    "pose",
    "hat",
    "hat_colour",
    "neckwear",
    "print",
    "print_colours",
    "neck",
    "shirt",
    "closed",
    "wink",
    "down",
    "right",
    "hand",
)


def dressed(artist, theme):
    """The artist (an id, or an entry of CAST) as on the cards of one theme."""
    if isinstance(artist, str):
        artist = next(entry for entry in CAST if entry["id"] == artist)
    number = THEMES[artist["group"]].index(theme)
    own = LOOK[artist["id"]][theme]
    look = {word: value for word, value in artist.items() if word not in SIGNATURE}
    look.update(RULE[theme])
    if "marks" in RULE[theme] and artist.get("marks") and "marks" not in own:
        look["marks"] = artist["marks"] + " " + RULE[theme]["marks"]
    look.update(own)
    look.update(scene=theme, sky=number % 3, who=artist["id"])
    if own.get("mirrored"):
        for word in ("turn", "tilt", "lean", "body_turn", "shoulder_drop"):
            if word in look:
                look[word] = -look[word]
        if "gaze" in look:
            look["gaze"] = (-look["gaze"][0], look["gaze"][1])
    hats = set(look.get("hat", "").split())
    if "shako" in hats:
        look.update(zoom=0.95, down=32)
    elif (
        hats & {"postcap", "straw", "headwrap", "fedora", "feather"}
        or artist["back"] in ("topknot", "buns", "puffs", "afro", "cloud")
        or artist["front"] in ("hitop", "mohawk", "quiff")
    ):
        look.update(zoom=min(look.get("zoom", 1), 1.02), down=14)
    else:
        look.update(zoom=look.get("zoom", 1.02), down=6)
    return look
