"""What can be won: cups, packs, the steps of the star pass, and a trunk of first things."""

from kit import currency, rectangle
from pages.pictures import small_card
from pages.shapes import (
    CYAN,
    GOLD,
    GREEN,
    INK,
    PINK,
    VIOLET,
    beam,
    clip,
    dust,
    ellipse,
    glow,
    kestrel,
    linear,
    path,
    placed,
    polygon,
    stripe,
)
from pages.stages import show_lights
from pen import BOTH, mix, star

# ---------------------------------------------------------------- the leagues' cups
TIERS = dict(  # light, main colour, dark
    bronze=("#FFDCB8", "#D98A4E", "#7E3C1C"),
    silver=("#FFFFFF", "#B4BBE2", "#555B90"),
    gold=("#FFF3C8", "#FFC94A", "#A85A14"),
    platinum=("#F2FFFF", "#7FE0F0", "#23709C"),
    master=("#FFE6F4", "#C58CFF", "#5A2FC0"),
)


def trophy(tier):
    """A cup whose handles are the feathers of the kestrel; foot at 0, 150 high; more feathers with every tier."""
    light, main, dark = TIERS[tier]
    metal = linear((0, light), (0.3, main), (0.55, light), (0.75, main), (1, dark), x2=1, y2=0.12)
    drawn = glow(0, -92, 92, main, 0.55)
    for side in BOTH:
        for i in range(3 + list(TIERS).index(tier) // 2):
            inner, outer = side * (36 + i * 10.5), side * (44 + i * 10.5)
            top, foot = -124 - i * 5 + i * i * 1.2, -66 - i * 13
            feather = (inner, top + 5), (outer, top), (outer, foot), (inner, foot + 7)
            drawn += path(polygon(*feather), metal if side < 0 else linear((0, main), (1, dark)), dark, 1.3)
    cup = (
        "M-38 -126H38C38 -76 28 -56 9 -49V-34C10 -26 20 -25 25 -18H-25C-20 -25 -10 -26 -9 -34V-49"
        "C-28 -56 -38 -76 -38 -126Z"
    )
    drawn += (
        path(cup, metal, dark, 1.6)
        + path("M-38 -126H38L36 -112H-36Z", light, opacity=0.85)
        + ellipse(0, -126, 38, 6.5, mix(dark, INK, 0.3))
        + ellipse(0, -126, 38, 6.5, "none", more=f'stroke="{light}" stroke-width="2.4"')
        + path("M-27 -108C-27 -86 -22 -70 -13 -62", stroke="#fff", width=4.4, opacity=0.75)
        + kestrel(1, -96, 0.40, mix(dark, INK, 0.25))
        + path("M-30 -18H30L36 0H-36Z", "#1E1A42", dark, 1.4)
        + rectangle(-27, -12, 54, 5, 2.5, metal)
    )
    if tier in ("platinum", "master"):
        drawn += path("M0 -52l8 8l-8 8l-8 -8Z", "#fff", dark, 1.4)
    if tier == "master":
        drawn += path(star(0, -150, 17, 8), "url(#g-gold)", "#7A3A08", 1.6)
        for x, y in ((-50, -142), (54, -136), (-14, -170)):
            drawn += path(star(x, y, 7, 1.4, 4), "#fff")
    return drawn


def league(width=560, height=304):
    """All cups, each on a higher step."""
    drawn = show_lights(width, height, 214, (CYAN, VIOLET, GOLD, PINK), 5, 5)
    drawn += ellipse(280, 262, 300, 50, "#C9A8FF", 0.16)
    for i, tier in enumerate(TIERS):
        x, rise, main = 68 + i * 104, i * 7, TIERS[tier][1]
        block = f"M{x - 46} {262 - rise}h92l8 {rise + 50}h-108z"
        drawn += path(block, linear((0, mix(main, "#1E1A42", 0.55)), (1, "#14112E")))
        drawn += rectangle(x - 46, 260 - rise, 92, 5, 2.5, main)
        drawn += placed(x, 260 - rise, 0.76 + 0.022 * i, trophy(tier))
    return drawn + dust(18, width, 200, 3, largest=6)


# ---------------------------------------------------------------- packs
FOIL = dict(
    premium=((0, "#FFC0DC"), (0.3, "#FF5FA4"), (0.62, "#C82E92"), (1, "#6A1F86")),
    normal=((0, "#D9C8FF"), (0.35, "#9B7BFF"), (1, "#3A2496")),
)
SILK = (0, "#8AF5C0"), (0.5, "#2FCB82"), (1, "#0F8A5A")


def card_pack(kind="premium", has_ribbon=False):
    """Foil pack, 180 x 250, centre at 0."""
    upper_teeth = " ".join(f"L{i * 12 + 6},{0 if i % 2 else 6}" for i in range(15))
    lower_teeth = " ".join(f"L{174 - i * 12},{250 if i % 2 else 244}" for i in range(15))
    outline = f"M0,3 {upper_teeth} L180,3 L177,26 L180,224 L180,247 {lower_teeth} L0,247 L0,224 L3,26 Z"
    trim = "url(#g-gold)" if kind == "premium" else "#D9C8FF"
    drawn = path(outline, INK, opacity=0.4, more='transform="translate(5 10)"')
    drawn += path(outline, linear(*FOIL[kind], x1=0.1, x2=0.9))
    drawn += rectangle(2, 20, 176, 7, 0, trim) + rectangle(2, 223, 176, 7, 0, trim)
    for x, wide in ((70, 16), (100, 34), (196, 12)):
        drawn += stripe(x, wide, 27, 223, 49, opacity=0.13)
    drawn += ellipse(90, 118, 60, fill=INK, opacity=0.42)
    drawn += ellipse(90, 118, 60, fill="none", more=f'stroke="{trim}" stroke-width="4"')
    drawn += kestrel(90, 93, 1.08, "#fff") + path(star(90, 201, 10, 4.6), trim)
    folds = (0, "#fff", 0.0), (0.2, "#fff", 0.55), (0.32, "#fff", 0.0), (0.6, "#fff", 0.22), (0.75, "#fff", 0)
    drawn += path(outline, linear(*folds, (1, "#000", 0.25), x2=1, y2=0.2))
    return f'<g transform="translate(-90 -125)">{drawn}{ribbon() if has_ribbon else ""}</g>'


def ribbon():
    """Green, tied in a bow across the pack."""
    edge = "#0B7A4E"
    knot = linear(*SILK, x2=1, y2=0)
    loop = linear((0, "#A5F7CE"), (0.6, "#2FCB82"), (1, edge))
    folds = "M90 173C66 152 40 150 34 168M90 173C114 152 140 150 146 168"
    shine = "M26 152C34 142 48 142 58 148M122 148C132 142 146 142 154 152"
    return (
        rectangle(0, 158, 180, 30, 0, linear(*SILK))
        + rectangle(0, 162, 180, 3, 0, "#fff", 'opacity=".6"')
        + path("M84 178L52 240L72 232L80 250L100 182Z", loop)
        + path("M98 178L124 244L130 226L150 230L110 176Z", loop)
        + path("M90 173C60 128 14 130 18 166C20 200 64 200 90 173Z", loop, edge, 2)
        + path("M90 173C120 128 166 130 162 166C160 200 116 200 90 173Z", loop, edge, 2)
        + path(folds, stroke=edge, width=5, opacity=0.55)
        + rectangle(76, 158, 28, 30, 9, knot, f'stroke="{edge}" stroke-width="2"')
        + path(shine, stroke="#fff", width=3.4, opacity=0.75)
    )


def gift_stage(width, height, x, y, size):
    """A premium pack with a green ribbon on a lit round stage."""
    drawn = rectangle(0, 0, width, height, 0, linear((0, "#10203A"), (0.55, "#1F4A6A"), (1, "#123A44"), x2=0.5))
    drawn += glow(x, y, 330 * size, GREEN, 0.7) + glow(x, y - 30 * size, 190 * size, "#EFFFF6", 0.7)
    for share, wide in ((0.3, 40), (0.42, 90), (0.96, 50)):
        drawn += stripe(width * share, wide, -10, height + 10, height * 0.27, opacity=0.05)
    for start, end, colour in ((-0.9, -60, CYAN), (0.9, 60, PINK), (0, 0, "#fff")):
        drawn += beam(x + start * 230 * size, -20, x + end * size, y + 130 * size, 8 * size, 90 * size, colour)
    disc = 178 * size, 30 * size
    drawn += ellipse(x, y + 142 * size, *disc, "#0A2030")
    drawn += ellipse(x, y + 132 * size, *disc, linear((0, "#C9FFE4"), (0.4, "#4BC99A"), (1, "#1F6A6A")))
    drawn += ellipse(x, y + 132 * size, *disc, "none", more=f'stroke="#EFFFF6" stroke-width="{3 * size:.1f}"')
    for side in BOTH:
        drawn += placed(x + side * 104 * size, y + 24 * size, size * 0.78, card_pack("normal"), side * 15, 0.96)
    drawn += placed(x, y, size * 1.03, card_pack("premium", True), -4)
    glints = "#fff", "#C9FFE4", GOLD
    return drawn + dust(22, width, height * 0.9, 6, glints, largest=8 * height / 304, left=width * 0.35)


# ---------------------------------------------------------------- the star pass
def steps(width, height, middle, top, near, far, star_y, star_size):
    """Thirty lit steps up to a stage; every tenth one is gold. near, far = half their width in front and at the top."""
    unit = min(width, height * 1.2) / 560
    sky = linear((0, "#0C0A2C"), (0.45, "#3A1F7E"), (0.62, "#7A2F9A"), (1, "#120D30"))
    drawn = rectangle(0, 0, width, height, 0, sky)
    drawn += dust(60, width, top * 1.1, 5, ("#fff", "#CFC4FF", GOLD), largest=3.4 * unit)
    drawn += glow(middle, top, near * 1.5, "#FF9AD0", 0.7, height * 0.36)
    drawn += glow(middle, star_y, near * 1.1, "#FFC4EC", 0.5)
    for side, colour in ((-1.25, PINK), (-0.62, CYAN), (0.62, VIOLET), (1.25, PINK)):
        start = middle + side * far * 1.2, top - far * 0.05
        end = middle + side * near * 1.25, star_y - height * 0.32
        drawn += beam(*start, *end, 5 * unit, 52 * unit, colour, 0.6)
    drawn += arch(middle, top, far, unit)

    def edge(way):
        """Where a step ends, and half its width there; way = 0 in front, 1 at the top."""
        return top + (height * 1.02 - top) * (1 - way) ** 1.75, far + (near - far) * (1 - way) ** 1.5

    for i in range(29, -1, -1):
        drawn += step(i, middle, edge((i + 1) / 30), edge(i / 30), unit)
    return drawn + placed(middle, star_y, star_size, glow(0, 0, 170, "#FFE0B0", 0.75) + slant_star())


def arch(middle, top, far, unit):
    """The stage at the end of the steps."""
    floor = (
        (middle - far * 1.55, top),
        (middle + far * 1.55, top),
        (middle + far * 1.4, top - far * 0.16),
        (middle - far * 1.4, top - far * 0.16),
    )
    left, right = middle - far * 1.3, middle + far * 1.3
    foot, head = top - far * 0.15, top - far * 1.75
    outline = f"M{left:g} {foot:g}C{left:g} {head:g} {right:g} {head:g} {right:g} {foot:g}"
    light = linear((0, "#FFE3F4", 0.5), (1, "#FFB8E0", 0.18))
    return (
        path(polygon(*floor), "#F5DCFF")
        + path(outline, light, "url(#g-neon)", 5 * unit)
        + kestrel(middle, top - far * 0.92, far / 62, "#fff", 0.95)
    )


def step(i, middle, upper_edge, lower_edge, unit):
    (upper, back), (lower, front) = upper_edge, lower_edge
    high = lower - upper
    fold, half = upper + high * 0.46, back + (front - back) * 0.46  # between tread and riser
    is_gold = (i + 1) % 10 == 0
    colour = GOLD if is_gold else mix(mix(CYAN, VIOLET, min(1, i / 14)), PINK, max(0, (i - 14) / 15))
    tread = (middle - back, upper), (middle + back, upper), (middle + half, fold), (middle - half, fold)
    riser = (middle - half, fold), (middle + half, fold), (middle + front, lower), (middle - front, lower)
    drawn = path(polygon(*tread), mix("#4A2F9E", colour, 0.7 if is_gold else 0.42))
    drawn += path(polygon(*riser), mix("#150F38", colour, 0.16))
    line = f"M{middle - half:.1f} {fold:.1f}H{middle + half:.1f}"
    drawn += path(line, stroke=mix(colour, "#FFFFFF", 0.45), width=max(1, high * 0.14))
    if is_gold:
        for side in BOTH:
            x = middle + side * half
            drawn += glow(x, fold, high * 2.4 + 12 * unit, GOLD, 0.95)
            drawn += path(star(x, fold - high * 0.6, high * 0.7 + 4 * unit, high * 0.33 + 2 * unit), "#FFF3C4")
    return drawn


def slant_star():
    outline = star(0, 0, 84, 42)
    drawn = (
        path(outline, "#7A3A08", "#7A3A08", 20, more='transform="translate(0 6)"')
        + path(outline, "url(#g-gold)", "#FFF3C8", 9)
        + path(polygon((0, -84), (0, 0), (-24.7, -34)), "#fff", opacity=0.6)
        + path(polygon((0, 0), (79.9, -26), (24.7, -34)), "#A8560A", opacity=0.25)
        + path(polygon((0, 0), (49.4, 68), (0, 42)), "#A8560A", opacity=0.35)
        + path(polygon((0, 0), (-49.4, 68), (-40, 13)), "#A8560A", opacity=0.18)
        + path("M-44 -30L-26 -32", stroke="#fff", width=6)
    )
    return f'<g transform="skewX(-14)">{drawn}</g>'


def pass_card():
    """Slanted pass with a star, 400 x 376, clear ground."""
    outline = "M96 92H346Q366 92 361 112L322 286Q318 304 298 304H50Q32 304 36 286L74 110Q78 92 96 92Z"
    paper = linear((0, "#FF9AC8"), (0.4, "#E0388E"), (0.75, "#7A2FB0"), (1, "#3A1F8E"), x2=0.6)
    shine = "".join(
        stripe(x, wide, 80, 310, 56, opacity=opacity)
        for x, wide, opacity in ((150, 26, 0.12), (196, 70, 0.12), (340, 18, 0.2))
    )
    drawn = (
        glow(200, 196, 196, PINK, 0.45)
        + path(outline, INK, opacity=0.45, more='transform="translate(4 14)"')
        + path(outline, paper, "url(#g-gold)", 9)
        + clip(f'<path d="{outline}"/>', shine)
        + path("M182 110H252", stroke=INK, width=13, opacity=0.55)
        + placed(208, 196, 0.92, slant_star())
        + kestrel(294, 262, 0.32, "#fff", 0.9)
    )
    for x, colour in ((66, "#fff"), (84, "#FFE7A6"), (102, GOLD)):
        drawn += path(f"M{x} 282l5 -20h9l-5 20z", colour)
    for x, y, radius in ((70, 78, 13), (362, 66, 17), (30, 210, 9), (376, 236, 10)):
        drawn += path(star(x, y, radius, radius * 0.2, 4), "#fff")
    return drawn


# ---------------------------------------------------------------- first things
def trunk(width=840, height=240):
    """An open flight case full of cards and coins."""
    drawn = rectangle(0, 0, width, height, 0, linear((0, "#14103A"), (0.5, "#4A2296"), (1, "#1A1244"), x2=1))
    drawn += glow(600, 110, 330, PINK, 0.6, 200) + glow(600, 90, 200, "#FFE9C0", 0.8, 130)
    for x, wide in ((280, 30), (360, 80), (820, 40)):
        drawn += stripe(x, wide, -10, height + 10, 66, opacity=0.045)
    drawn += rectangle(0, 204, width, 36, 0, linear((0, "#5A2FA0"), (1, "#120D30")))
    drawn += (
        ellipse(600, 214, 230, 16, "#05030F", 0.5)
        + path("M428 96L450 14H750L772 96Z", linear((0, "#2A2350"), (1, "#3A2F78")), "#CFCBF3", 4)
        + path("M446 92L464 24H736L754 92Z", linear((0, "#8A2F7A"), (1, "#E85AA0")))
        + kestrel(600, 46, 0.82, "#fff", 0.8)
        + placed(482, 70, 0.62, small_card(0, 0, "fenrisa", "B", 3), -16)
        + placed(530, 44, 0.70, small_card(0, 0, "norrin", "A", 4), -7)
        + placed(588, 36, 0.74, small_card(0, 0, "saffira", "S", 5), 4)
        + placed(652, 50, 0.66, small_card(0, 0, "wrenna", "A", 3), 15)
    )
    for kind, x, y, size in (
        ("headphone", 432, 66, 66),
        ("headphone", 694, 58, 72),
        ("diamond", 486, 84, 52),
        ("diamond", 536, 92, 46),
        ("diamond", 640, 90, 50),
        ("diamond", 584, 82, 54),
        ("rp", 684, 96, 44),
        ("diamond", 450, 102, 36),
    ):
        drawn += currency(kind, x, y, size)
    drawn += rectangle(420, 126, 360, 88, 10, linear((0, "#3A3178"), (1, "#1A1640")))
    drawn += rectangle(420, 126, 360, 88, 10, "none", 'stroke="#CFCBF3" stroke-width="5"')
    drawn += path("M420 150H780", stroke="#8A86B8", width=2)
    for x, inwards in ((420, 34), (780, -34)):
        drawn += path(f"M{x} 126h{inwards}M{x} 214h{inwards}", stroke="#F5F3FF", width=9)
    for x in (492, 708):  # locks
        drawn += rectangle(x - 15, 138, 30, 26, 4, "url(#g-gold)", 'stroke="#7A3A08" stroke-width="1.6"')
        drawn += ellipse(x, 151, 4.5, fill="#7A3A08")
    return drawn + kestrel(600, 172, 0.56) + dust(24, 800, 130, 4, largest=8, left=400)
