"""Where to look and where to tap."""

from kit.controls import rectangle
from kit.paint import COLOURS, INK

HAND = "M-4 0C-4 -8 6 -8 6 0V20L20 24C28 27 28 34 26 42L22 56H0L-14 36C-18 29 -10 25 -4 31Z"


def ring(x, y, width, height, radius=14, colour=COLOURS["cyan"]):
    """Around a rectangle, with a soft light."""
    drawn = ""
    for away, line, opacity in ((5, 12, 0.16), (4, 7, 0.3), (3, 3.4, 1)):
        stroke = f'stroke="{colour}" stroke-width="{line}" opacity="{opacity}"'
        size = width + 2 * away, height + 2 * away
        drawn += rectangle(x - away, y - away, *size, radius + away, "none", stroke)
    return drawn


def tap(x, y, size=1):
    """A hand whose finger is at x, y."""
    return (
        f'<g transform="translate({x:g} {y:g}) scale({size:g})"><circle r="30" fill="#fff" opacity=".14"/>'
        '<circle r="30" fill="none" stroke="#fff" stroke-width="2.4" opacity=".6"/>'
        '<circle r="17" fill="none" stroke="#fff" stroke-width="3.4"/>'
        f'<path d="{HAND}" fill="#fff" stroke="{INK}" stroke-width="3" stroke-linejoin="round"/></g>'
    )
