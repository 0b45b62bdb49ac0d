"""Signs in full colour: the currencies, the groups' emblems and the kestrel."""

from artists.groups import EMBLEM, GROUP
from kit.paint import colour, define_linear, number

define_linear("c-dia", [(0, "#D9FBFF"), (0.4, "#4FD6FF"), (1, "#1A6FE8")], 0, 0, 0.5, 1)
define_linear("c-rp", [(0, "#D9B8FF"), (0.45, "#9A63FF"), (1, "#5B2BD6")], 0.2, 0, 0.7, 1)
define_linear("c-hp", [(0, "#C5FFDF"), (0.45, "#4BE39B"), (1, "#12976B")], 0.2, 0, 0.7, 1)
define_linear("c-coin", [(0, "#FFF0B8"), (0.45, "#FFC94A"), (1, "#E57F1E")], 0.2, 0, 0.7, 1)
define_linear("c-mic", [(0, "#FFC3DC"), (0.5, "#FF4F9A"), (1, "#B81765")], 0, 0, 1, 1)
define_linear("c-mich", [(0, "#FFFFFF"), (0.5, "#CFCBF3"), (1, "#7C76B8")], 0, 0, 0.8, 1)


def body(path, paint, edge):
    return f'<path d="{path}" fill="url(#c-{paint})" stroke="{edge}" stroke-width="1.2" stroke-linejoin="round"/>'


def facet(path, fill, opacity):
    return f'<path d="{path}" fill="{fill}" opacity="{opacity}"/>'


def stroke(path, paint, width, opacity=1):
    faint = f' opacity="{opacity}"' if opacity != 1 else ""
    return f'<path d="{path}" fill="none" stroke="{paint}" stroke-width="{width}" stroke-linecap="round"{faint}/>'


def muff(x):
    """One side of the headphones."""
    return (
        f'<rect x="{x}" y="16.5" width="9" height="12.5" rx="4" fill="url(#c-hp)" stroke="#0A5C43" stroke-width="1.2"/>'
    )


CURRENCIES = {  # 32 x 32
    "diamond": body("M9,4.5 H23 L30,13 L16,29 L2,13 Z", "dia", "#0E3F9E")
    + facet("M9,4.5 L11,13 L16,4.5 L21,13 L23,4.5 Z", "#fff", 0.55)
    + facet("M2,13 H11 L16,29 Z", "#fff", 0.22)
    + facet("M11,13 H21 L16,29 Z", "#BFF6FF", 0.45)
    + facet("M21,13 H30 L16,29 Z", "#0B3FB0", 0.28)
    + stroke("M9,5.2 H16", "#fff", 1.4),
    "rp": body(
        "M16,2 L27.50,8.60 A2,2 0 0 1 28.50,10.30 V21.70 A2,2 0 0 1 27.50,23.40 L17,29.50 A2,2 0 0 1 15,29.50 "
        "L4.50,23.40 A2,2 0 0 1 3.50,21.70 V10.30 A2,2 0 0 1 4.50,8.60 Z",
        "rp",
        "#38128F",
    )
    + facet("M16,3.6 L26.8,9.8 V12 C20,8 12,8 5.2,12 V9.8 Z", "#fff", 0.35)
    + '<ellipse cx="12.8" cy="21" rx="3.9" ry="3.1" transform="rotate(-18 12.800 21)" fill="#fff"/>'
    + stroke("M15.3,20.5 V9 C17,12 21.5,11.8 20.8,17", "#fff", 2.3),
    "headphone": stroke("M5,19 V16 A11,11 0 0 1 27,16 V19", "#0A5C43", 5.8)
    + stroke("M5,19 V16 A11,11 0 0 1 27,16 V19", "url(#c-hp)", 3.6)
    + stroke("M7,12.50 A10,10 0 0 1 14,6", "#fff", 1.3, 0.8)
    + muff(2)
    + muff(21)
    + stroke("M4.6,19.5 V23 M23.6,19.5 V23", "#fff", 1.6, 0.85),
    "coin": '<circle cx="16" cy="16" r="13.5" fill="url(#c-coin)" stroke="#8A3E08" stroke-width="1.2"/>'
    '<circle cx="16" cy="16" r="10" fill="#F2A02E" stroke="#FFE9A8" stroke-width="1.2"/>'
    '<path d="M9.5,11.5 L12,13.5 V18 L9.5,15.5 Z M12.9,13.3 L15.2,15.3 V24 L12.9,20.5 Z '
    'M22.5,11.5 L20,13.5 V18 L22.5,15.5 Z M19.1,13.3 L16.8,15.3 V24 L19.1,20.5 Z" fill="#FFF6D6"/>'
    + stroke("M6,11 A11.50,11.50 0 0 1 14,4.80", "#fff", 1.6, 0.85),
    "mic": '<g transform="rotate(42 16 16)">'
    + body(
        "M12.30,14 H19.70 L18.20,29.50 A1.50,1.50 0 0 1 16.70,31 H15.30 A1.50,1.50 0 0 1 13.80,29.50 Z",
        "mic",
        "#7A0C42",
    )
    + stroke("M14.3,16 L15,28", "#fff", 1.3, 0.6)
    + '<circle cx="16" cy="7.5" r="7" fill="url(#c-mich)" stroke="#3B3670" stroke-width="1.2"/>'
    '<path d="M10.5,5 H21.5 M9.3,8.5 H22.7 M13,1.5 V13 M18.5,1.5 V13" stroke="#5E589C" stroke-width=".9" '
    'opacity=".55"/>'
    '<rect x="10.8" y="12.6" width="10.4" height="3" rx="1.5" fill="#FFC94A" stroke="#8A3E08" stroke-width=".8"/></g>',
}


def currency(name, x, y, size=24):
    return f'<g transform="translate({number(x)},{number(y)}) scale({number(size / 32)})">{CURRENCIES[name]}</g>'


def emblem(group, x, y, size=48, fill=None):
    drawn = EMBLEM[group].replace("currentColor", colour(fill or GROUP[group]["colour"]))
    middle = f"{number(x + size / 2)},{number(y + size / 2)}"
    return f'<g transform="translate({middle}) scale({number(size / 42)})">{drawn}</g>'


# ---------------------------------------------------------------- the kestrel: it hovers, and is an equaliser
SEVEN = 11.6, 3.9, [(13, 52), (3, 33), (-7, 21), (-13, 8)]  # from bar to bar, half a bar's width, top and foot
FIVE = 17, 6, [(10, 50), (-2, 32), (-12, 14)]  # where it is small


def kestrel_bars(bars=SEVEN):
    """The outline of each bar, from left to right."""
    step, half, heights = bars
    outlines = []
    for i in range(1 - len(heights), len(heights)):
        top, foot = heights[abs(i)]
        x = i * step
        left, right = number(x - half), number(x + half)
        if i == 0:
            outlines.append(
                f"M{left},{top - half * 0.8} L{number(x)},{top + 1} L{right},{top - half * 0.8} V{number(foot - half)} "
                f"L{number(x)},{foot} L{left},{number(foot - half)} Z"
            )
            continue
        slope = half * (-0.55 if i > 0 else 0.55)
        outlines.append(
            f"M{left},{number(top + slope)} L{right},{number(top - slope)} "
            f"V{number(foot - slope * 1.9)} L{left},{number(foot + slope * 1.9)} Z"
        )
    return outlines


def kestrel(x, y, size=1, fill="url(#g-neon)", more=""):
    return (
        f'<path transform="translate({number(x)},{number(y)}) scale({number(size)})" d="{" ".join(kestrel_bars())}" '
        f'fill="{fill}" stroke="{fill}" stroke-width="2" stroke-linejoin="round"{more}/>'
    )
