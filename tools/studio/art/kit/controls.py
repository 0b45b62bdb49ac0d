"""What is pressed, switched or filled, and what it lies on."""

from kit.icons import icon
from kit.paint import COLOURS, number

BEHIND = "#05030F"  # shadows


def rectangle(x, y, width, height, radius=12, fill="none", more=""):
    round_corners = f' rx="{number(radius)}"' if radius else ""
    return (
        f'<rect x="{number(x)}" y="{number(y)}" width="{number(width)}" height="{number(height)}"{round_corners} '
        f'fill="{fill}"{" " + more if more else ""}/>'
    )


def edge(x, y, width, height, radius, paint, inset=0.5, more=""):
    """A line just within a rectangle."""
    return rectangle(
        x + inset,
        y + inset,
        width - 2 * inset,
        height - 2 * inset,
        radius - inset,
        "none",
        f'stroke="{paint}"{" " + more if more else ""}',
    )


def disc(x, y, radius, fill, more=""):
    return f'<circle cx="{number(x)}" cy="{number(y)}" r="{number(radius)}" fill="{fill}"{more}/>'


# ---------------------------------------------------------------- grounds
def inset(x, y, width, height, radius=12):
    return rectangle(x, y, width, height, radius, "url(#g-inset)") + edge(x, y, width, height, radius, COLOURS["line"])


def glass(x, y, width, height, radius=12, opacity=0.74):
    return (
        rectangle(x, y + 4, width, height, radius, BEHIND, 'filter="url(#b8)" opacity=".45"')
        + rectangle(x, y, width, height, radius, "url(#g-glass)", f'fill-opacity="{opacity}"')
        + edge(x, y, width, height, radius, "#6A63B8", more='stroke-opacity=".75"')
        + edge(x, y, width, height, radius, "url(#g-edge)", 1.5)
    )


# ---------------------------------------------------------------- controls
def button(x, y, width, kind, sign):
    """48 high, with an icon: kind = primary, gold, cyan, green or second, which is the quiet one."""
    height, radius, size = 48, 12, 22
    if kind == "second":
        below = rectangle(x + 2, y + 4, width - 4, height, radius, BEHIND, 'filter="url(#b4)" opacity=".4"')
        above = edge(x, y, width, height, radius, COLOURS["bright_line"])
        above += edge(x, y, width, height, radius, "url(#g-edge)", 1.5)
    else:
        glow = COLOURS["pink" if kind == "primary" else kind]
        below = rectangle(x + 6, y + 8, width - 12, height - 4, radius, glow, 'filter="url(#b8)" opacity="0.38"')
        above = rectangle(x + 1, y + 1, width - 2, height / 2, radius - 1, "url(#g-shine)", 'opacity=".55"')
        above += edge(x, y, width, height, radius, "#fff", 0.75, 'stroke-opacity=".38" stroke-width="1.5"')
    face = rectangle(x, y, width, height, radius, f"url(#g-{kind})")
    fill = "text" if kind == "second" else "ink"
    return below + face + above + icon(sign, x + (width - size) / 2, y + (height - size) / 2, size, fill)


def toggle(x, y, is_on=True):
    if not is_on:
        knob = disc(x + 14, y + 15, 11, BEHIND, ' opacity=".35"') + disc(x + 14, y + 14, 11, COLOURS["muted"])
        return rectangle(x, y, 52, 28, 14, "url(#g-inset)") + edge(x, y, 52, 28, 14, COLOURS["bright_line"]) + knob
    return (
        rectangle(x + 2, y + 4, 48, 24, 14, COLOURS["cyan"], 'filter="url(#b4)" opacity=".4"')
        + rectangle(x, y, 52, 28, 14, "url(#g-cyan)")
        + disc(x + 38, y + 15, 11, BEHIND, ' opacity=".35"')
        + disc(x + 38, y + 14, 11, "#FFFFFF")
        + icon("check", x + 32, y + 8, 12, "deep_cyan")
    )


def gauge(x, y, width, share, fill="url(#g-neonp)", height=10):
    """share = how far it is filled, 0 to 1."""
    drawn = inset(x, y, width, height, height / 2)
    if share > 0:
        long = max(height, width * share)
        drawn += rectangle(x, y, long, height, height / 2, fill)
        drawn += rectangle(x + 3, y + 1.5, long - 6, height * 0.3, height * 0.15, "#fff", 'opacity=".45"')
        end = x + long - height / 2
        drawn += disc(end, y + height / 2, round(height * 0.62, 1), "#fff", ' opacity=".6" filter="url(#b2)"')
    return drawn


def slider(x, y, width, share, steps):
    """y = its middle; a dot for each step that can be chosen."""
    drawn = inset(x, y - 4, width, 8, 4)
    for i in range(steps):
        drawn += disc(x + width * i / (steps - 1), y, 5, COLOURS["bright_line"])
    knob = x + width * share
    drawn += disc(knob, y + 3, 13, BEHIND, ' opacity=".5" filter="url(#b2)"')
    return drawn + disc(knob, y, 12, "#fff") + disc(knob, y, 5, COLOURS["deep_cyan"])


def dot(x, y, radius=6):
    """Something new waits here."""
    shine = disc(x - 1.5, y - 1.8, round(radius * 0.3, 1), "#fff", ' opacity=".8"')
    return disc(x, y, radius + 2, COLOURS["night"]) + disc(x, y, radius, "url(#g-primary)") + shine
