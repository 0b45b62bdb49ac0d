"""Colours of the interface, and the paints that its parts refer to by name."""

COLOURS = dict(
    night="#14122B",
    line="#3A3670",
    bright_line="#5B56A8",
    text="#F5F3FF",
    muted="#A9A5D6",
    faint="#6E69A6",
    ink="#1C0B30",  # words on what is bright
    pink="#FF4F9A",
    light_pink="#FF8CBF",
    deep_pink="#E02C7D",
    cyan="#35D0FF",
    light_cyan="#9BEBFF",
    deep_cyan="#1590D8",
    gold="#FFC94A",
    light_gold="#FFE7A6",
    deep_gold="#F1962B",
    green="#4BE39B",
    light_green="#A5F7CE",
    deep_green="#1DB374",
    violet="#9B7BFF",
)
INK = "#0B0A1C"  # the darkest
DEFINITIONS = {}  # what SVG text refers to as url(#name) or href="#name"


def colour(name):
    """A colour by its name above, or as it is."""
    return COLOURS.get(name, name)


def number(value):
    """At most two decimals."""
    return f"{value:.2f}".rstrip("0").rstrip(".") if isinstance(value, float) else str(value)


def define(name, svg):
    DEFINITIONS[name] = svg


# ---------------------------------------------------------------- gradients: stops are (where, colour[, opacity])
def gradient(kind, name, measures, stops):
    inside = ""
    for where, shade, *opacity in stops:
        faint = f' stop-opacity="{opacity[0]}"' if opacity else ""
        inside += f'<stop offset="{where}" stop-color="{shade}"{faint}/>'
    return f'<{kind}Gradient id="{name}" {measures}>{inside}</{kind}Gradient>'


def linear(name, stops, x1=0, y1=0, x2=0, y2=1, units=None):
    user = f' gradientUnits="{units}"' if units else ""
    return gradient("linear", name, f'x1="{x1:g}" y1="{y1:g}" x2="{x2:g}" y2="{y2:g}"{user}', stops)


def radial(name, stops, cx=0.5, cy=0.5, r=0.5):
    return gradient("radial", name, f'cx="{cx:g}" cy="{cy:g}" r="{r:g}"', stops)


def shades(*colours):
    """Two or three colours at equal distances."""
    return list(zip((0, 1) if len(colours) == 2 else (0, 0.5, 1), colours))


def define_linear(name, stops, *ends):
    define(name, linear(name, stops, *ends))


# From top to bottom: what is bright, then what it lies on.
for name, hue in dict(primary="pink", gold="gold", cyan="cyan", green="green").items():
    define_linear("g-" + name, shades(COLOURS["light_" + hue], COLOURS[hue], COLOURS["deep_" + hue]))
define_linear("g-second", shades("#403B7E", "#2C2860"))
define_linear("g-panel", shades("#2E2A5C", "#1F1C42"))
define_linear("g-panel2", shades("#262350", "#1B1839"))
define_linear("g-inset", shades("#100E25", "#17142F"))
define_linear("g-glass", shades("#2B2758", "#1A1738"))
define_linear("g-shine", [(0, "#fff", 0.5), (1, "#fff", 0)])
define_linear("g-edge", [(0, "#fff", 0.3), (0.25, "#fff", 0.08), (1, "#fff", 0.03)])

# From left to right: what glows.
define_linear("g-neon", shades(COLOURS["pink"], COLOURS["violet"], COLOURS["cyan"]), 0, 0, 1, 0)
define_linear("g-neonp", [(0, COLOURS["violet"]), (0.55, COLOURS["pink"]), (1, COLOURS["light_pink"])], 0, 0, 1, 0)
define_linear("g-neonc", shades(COLOURS["violet"], COLOURS["cyan"]), 0, 0, 1, 0)
define_linear("g-neong", shades(COLOURS["deep_gold"], COLOURS["light_gold"]), 0, 0, 1, 0)
PRISM = [(0, "#FF7DB5"), (0.3, "#FFD36B"), (0.55, "#6BF0C0"), (0.8, "#55CFFF"), (1, "#A98BFF")]
define_linear("g-prism", PRISM, 0, 0, 1, 1)
