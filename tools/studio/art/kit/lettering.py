"""Words: written, measured, or turned into outlines."""

from functools import lru_cache

from fontTools.pens.svgPathPen import SVGPathPen
from fontTools.pens.transformPen import TransformPen
from fontTools.ttLib import TTFont
from kit.paint import colour, number

FOLDER = "/usr/share/fonts/opentype/"
FILES = {  # by weight: 400 and 700 for reading, 800 for what is on show
    400: "noto/NotoSansCJK-Regular.ttc",
    700: "noto/NotoSansCJK-Bold.ttc",
    800: "sora/Sora-ExtraBold.otf",
}
SHOW = {600: "Sora SemiBold", 800: "Sora ExtraBold"}  # named whole: the files of Sora tell wrong weights


@lru_cache(None)
def font(weight):
    """The glyphs' names, their measures and their shapes."""
    file = TTFont(FOLDER + FILES[weight], fontNumber=0)
    return file.getBestCmap(), file["hmtx"], file.getGlyphSet()


def text_width(words, size, weight=400):
    names, measures, _ = font(weight)
    return sum(measures[names[ord(letter)]][0] if ord(letter) in names else 600 for letter in words) * size / 1000


def escaped(words):
    return str(words).replace("&", "&amp;").replace("<", "&lt;")


def text(x, y, words, size=14, weight=400, fill="text", anchor="start", spacing=0):
    if weight in SHOW:
        face = f' font-family="{SHOW[weight]}"'
    else:
        face = f' font-weight="{weight}"' if weight != 400 else ""
    at = f' text-anchor="{anchor}"' if anchor != "start" else ""
    wide = f' letter-spacing="{spacing}"' if spacing else ""
    return (
        f'<text x="{number(x)}" y="{number(y)}" font-size="{number(size)}" fill="{colour(fill)}"{face}{at}{wide}>'
        f"{escaped(words)}</text>"
    )


def outline(letter):
    """A show letter as path data, 1000 units high from its line upwards, and its width."""
    names, measures, shapes = font(800)
    name = names[ord(letter)]
    pen = SVGPathPen(shapes, lambda value: number(round(float(value), 1)))
    shapes[name].draw(TransformPen(pen, (1, 0, 0, -1, 0, 0)))
    return pen.getCommands(), measures[name][0]
