"""Cards with their frames: small (92 x 130) and large (226 x 318). The photo is a definition of the same file."""

import math
import random

from grades import GRADES, feather, metal
from kit.icons import icon
from kit.lettering import text
from kit.paint import COLOURS, INK, define, define_linear, number
from kit.signs import emblem

LARGE_EDGE = {"C": 4, "B": 5, "A": 6, "S": 7, "R": 7.5}
SMALL_EDGE = {"C": 2.6, "B": 3, "A": 3.4, "S": 3.8, "R": 4}


# ---------------------------------------------------------------- what frames are made of
def star(x, y, radius, fill, opacity=1):
    corners = []
    for i in range(10):
        reach, angle = radius * (0.5 if i % 2 else 1), i * math.pi / 5
        corners.append(f"{x + reach * math.sin(angle):.1f},{y - reach * math.cos(angle):.1f}")
    faint = f' opacity="{opacity}"' if opacity != 1 else ""
    return f'<polygon points="{" ".join(corners)}" fill="{fill}"{faint}/>'


def stars(x, y, level, grade, radius, gap):
    """Five of them, as many bright as the level says."""
    bright = "".join(star(x + i * gap, y, radius, f"url(#gs-{grade})") for i in range(level))
    return bright + "".join(star(x + i * gap, y, radius * 0.78, "#fff", 0.2) for i in range(level, 5))


def shield(x, y, grade, size=1.0):
    """The grade's letter."""
    light, _, _, dark = GRADES[grade]
    return (
        f'<g transform="translate({number(x)},{number(y)}) scale({number(size)})">'
        f'<path d="M0,0 H40 V30 L20,49 L0,30 Z" fill="url(#gr-{grade})" stroke="{INK}" stroke-width="2.2" '
        f'stroke-linejoin="round"/><path d="M5,5 H35 V28 L20,42 L5,28 Z" fill="{dark}"/>'
        f'{text(20, 29, grade, 24, 800, light, "middle")}</g>'
    )


def feathers(grade, size):
    """Bars beside the shield, along the top and the left edge: B has one, R four."""
    path = ""
    for i in range("CBASR".index(grade)):
        along, down, wide = 43 + i * 15, 40 + i * 15, 8.5 - i * 1.2
        path += f"M{along},{-wide / 2:.1f} h12 l-4,{wide:.1f} h-12 Z "
        path += f"M{-wide / 2:.1f},{down} v12 l{wide:.1f},-4 v-12 Z "
    if not path:
        return ""
    return (
        f'<path transform="scale({size})" d="{path}" fill="{feather(grade)}" stroke="{INK}" stroke-width="1.2" '
        'stroke-linejoin="round"/>'
    )


def glints():
    """Small four-pointed stars along the sides."""
    chance = random.Random(3)
    path = ""
    for _ in range(14):
        x = chance.choice([chance.randint(14, 48), chance.randint(180, 212)])
        y, long = chance.randint(56, 236), chance.randint(4, 8)
        left, right = f"{x - long * 0.12:.1f}", f"{x + long * 0.12:.1f}"
        above, below = f"{y - long * 0.12:.1f}", f"{y + long * 0.12:.1f}"
        path += f"M{x},{y - long} L{right},{above} L{x + long},{y} L{right},{below} "
        path += f"L{x},{y + long} L{left},{below} L{x - long},{y} L{left},{above} Z "
    return f'<path d="{path}" fill="#fff" opacity=".75"/>'


def border(x, y, width, height, radius, stroke, more=""):
    return (
        f'<rect x="{x}" y="{y}" width="{width}" height="{height}" rx="{radius}" fill="none" stroke="{stroke}"{more}/>'
    )


# ---------------------------------------------------------------- frames
def large_frame(grade):
    light, edge = GRADES[grade][0], LARGE_EDGE[grade]
    drawn = f'<g clip-path="url(#ccL)"><rect y="190" width="226" height="128" fill="url(#gc-{grade})"/>'
    if grade in "SR":
        drawn += '<path d="M128,0 H182 L40,318 H-14 Z" fill="url(#gloss2)"/>'
        drawn += '<path d="M196,0 H208 L66,318 H54 Z" fill="#fff" opacity=".14"/>'
    if grade == "R":
        drawn += glints()
    drawn += f'<path d="M0,261 L226,251 V252.6 L0,262.6 Z" fill="url(#gl-{grade})"/></g>'
    drawn += border(-1.5, -1.5, 229, 321, 13.5, f"url(#gr-{grade})", f' stroke-width="{edge}"')
    inner = edge / 2 + 0.5
    drawn += border(inner, inner, 225 - edge, 317 - edge, 10, INK, ' stroke-width="1.4" opacity=".55"')
    if grade in "ASR":
        drawn += border(5.5, 5.5, 215, 307, 8, light, ' opacity=".5"')
    drawn += feathers(grade, 1)
    if grade in "SR":  # an ornament at its foot
        drawn += (
            f'<path d="M59,320.5 L77,313 H149 L167,320.5 L113,329 Z" fill="url(#gl-{grade})" stroke="{INK}" '
            'stroke-width="1.6" stroke-linejoin="round"/>'
            f'<path d="M113,311 l6,6 l-6,6 l-6,-6 Z" fill="{light}" stroke="{INK}" stroke-width="1.2"/>'
        )
    return drawn + shield(-5, -6, grade)


def small_frame(grade):
    drawn = f'<g clip-path="url(#ccS)"><rect y="86" width="92" height="44" fill="url(#gc-{grade})"/>'
    if grade in "SR":
        drawn += '<path d="M52,0 H74 L16,130 H-6 Z" fill="#fff" opacity=".14"/>'
    drawn += "</g>"
    drawn += border(-0.8, -0.8, 93.6, 131.6, 8.8, f"url(#gr-{grade})", f' stroke-width="{SMALL_EDGE[grade]}"')
    drawn += border(1.6, 1.6, 88.8, 126.8, 6.6, INK, ' opacity=".5"')
    return drawn + feathers(grade, 0.5) + shield(-1.4, -1.44, grade, 0.52)


define("ccL", '<clipPath id="ccL"><rect width="226" height="318" rx="12"/></clipPath>')
define("ccS", '<clipPath id="ccS"><rect width="92" height="130" rx="8"/></clipPath>')
define_linear("gloss2", [(0, "#fff", 0.28), (0.5, "#fff", 0.05), (1, "#fff", 0.16)])
for grade, (light, main, _, dark) in GRADES.items():
    define_linear("gr-" + grade, metal(grade), 0, 0, 1, 1)
    define_linear("gl-" + grade, metal(grade), 0, 0, 1, 0)
    define_linear("gs-" + grade, [(0, light), (1, main)])
    define_linear("gc-" + grade, [(0, INK, 0), (0.55, dark, 0.86), (1, "#0F0D22", 0.97)])
    define("fL-" + grade, f'<g id="fL-{grade}">{large_frame(grade)}</g>')
    define("fS-" + grade, f'<g id="fS-{grade}">{small_frame(grade)}</g>')


# ---------------------------------------------------------------- cards
def large_card(x, y, photo, group, grade, level, size=1.0):
    """A card without its words; photo = the name of a definition, 226 x 318."""
    light, main = GRADES[grade][:2]
    drawn = f'<g transform="translate({number(x)},{number(y)}) scale({number(size)})">'
    if grade in "SR":
        shine = ' stroke-width="12" filter="url(#b8)" opacity=".6"'
        drawn += border(-4, -4, 234, 326, 17, f"url(#gr-{grade})", shine)
    drawn += f'<rect x="-4" y="4" width="234" height="324" rx="18" fill="{INK}" opacity=".5" filter="url(#b4)"/>'
    drawn += f'<g clip-path="url(#ccL)"><use href="#{photo}"/></g><use href="#fL-{grade}"/>'
    drawn += f'<circle cx="29" cy="284" r="17.5" fill="{INK}" opacity=".85"/>'
    drawn += f'<circle cx="29" cy="284" r="17.5" fill="none" stroke="{main}" stroke-width="2"/>'
    drawn += emblem(group, 17.5, 272.5, 23, light)
    if grade == "R":
        drawn += text(54, 305, "LV", 10, 600, light, spacing=1) + text(72, 306, level, 16, 800)
    else:
        drawn += stars(60, 302, level, grade, 6.5, 14.2)
    return drawn + "</g>"


def small_card(x, y, photo, grade="A", level=3, size=1.0, is_material=False, is_faint=False):
    """photo = the name of a definition, 226 x 318; material is used up by another card."""
    scale = f" scale({number(size)})" if size != 1 else ""
    photo_faint, frame_faint = (' opacity=".4"', ' opacity=".5"') if is_faint else ("", "")
    drawn = (
        f'<g transform="translate({number(x)},{number(y)}){scale}">'
        '<rect x="-1" y="3" width="94" height="131" rx="9" fill="#05030F" opacity=".5" filter="url(#b4)"/>'
        f'<g clip-path="url(#ccS)"{photo_faint}><use href="#{photo}" transform="scale(.4088)"/></g>'
        f'<g{frame_faint}><use href="#fS-{grade}"/>'
    )
    if grade == "R":
        light, _, shade, _ = GRADES["R"]
        drawn += f'<path d="M31,111 h30 l5,7 l-5,7 h-30 l-5,-7 Z" fill="{shade}" stroke="{light}" stroke-width="1.2"/>'
        drawn += text(46, 122.5, level, 12.5, 800, anchor="middle")
    else:
        drawn += stars(19.2, 118.6, level, grade, 5.2, 13.4)
    return drawn + "</g>" + (material(84, 10) if is_material else "") + "</g>"


def material(x, y, radius=10.5):
    """The sign of a card that another one uses up."""
    green = COLOURS["green"]
    return (
        f'<circle cx="{x}" cy="{y}" r="{radius + 1.6}" fill="{INK}"/>'
        f'<circle cx="{x}" cy="{y}" r="{radius}" fill="{green}"/>'
        f'<path d="M{x},{y - 6} l5,6 l-5,6 l-5,-6 Z" fill="#07301F"/>'
        f'<path d="M{x},{y - 6} v12" stroke="{green}" stroke-width="1.5"/>'
    )


def empty_slot(x, y, size=1.0, group=None):
    """Where a card can be put; with the mark of a group that only its own artists may take."""
    inside = (emblem(group, 26, 32, 40, "line") if group else "") + icon("plus", 35, 86, 22, "faint")
    return (
        f'<g transform="translate({number(x)},{number(y)}) scale({number(size)})">'
        '<rect width="92" height="130" rx="8" fill="url(#g-inset)"/>'
        + border(1, 1, 90, 128, 7, COLOURS["line"], ' stroke-width="2" stroke-dasharray="7 5"')
        + inside
        + "</g>"
    )
