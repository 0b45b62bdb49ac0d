"""The names of things in large slanted letters, in the game's three languages."""

import csv
import glob
import os
import re

import kit
from folders import TEXTS
from pages.shapes import linear

FONTS = dict(
    en='font-family="Sora ExtraBold"',
    ja='font-family="Noto Sans CJK JP" font-weight="700"',
    zh='font-family="Noto Sans CJK TC" font-weight="700"',
)
JAPANESE_ENDS = (
    r"[ぁ-ん](?=[^ぁ-んー、。！？」』）])",
    r"[、。！？」』）](?![、。！？」』）ぁ-ん])",
    r"ー(?=[ァ-ヴ]{2}[ァ-ヴー])",
    r"[一-龥](?=[ァ-ヴ])",
    "$",
)
PIECES = dict(  # what is never broken
    en=re.compile(r"\S+\s*"),
    ja=re.compile(".+?(?:" + "|".join(JAPANESE_ENDS) + ")"),
    zh=re.compile(r"[A-Za-z0-9+:{}]+ ?|."),
)
NEVER_FIRST = re.compile(r"[、。，．：；！？」』）ーっゃゅょャュョッァィゥェォ!?,.]")


def read_texts():
    texts = {}
    for path in glob.glob(os.path.join(TEXTS, "*.csv")):
        with open(path, encoding="utf-8") as file:
            for row in csv.DictReader(file):
                if "enUS" in row:
                    texts[row["code"]] = dict(en=row["enUS"], ja=row["jaJP"], zh=row["zhTW"])
    return texts


TEXT = read_texts()  # by code and language


def text_width(words, size, language):
    return kit.text_width(words, size, 800 if language == "en" else 700)


def wrapped(words, room, size, language):
    """Lines of about equal length: Japanese breaks between phrases, Chinese between characters."""
    pieces = []
    for piece in PIECES[language].findall(words):
        if pieces and (NEVER_FIRST.match(piece) or pieces[-1][-1] in "「『（"):
            pieces[-1] += piece
        else:
            pieces.append(piece)

    def filled(room):
        lines = [""]
        for piece in pieces:
            if lines[-1] and text_width((lines[-1] + piece).rstrip(), size, language) > room:
                lines.append("")
            lines[-1] += piece
        return [line.strip() for line in lines]

    count = len(filled(room))
    narrow, wide = room * 0.3, room
    for _ in range(9):
        middle = (narrow + wide) / 2
        lines = filled(middle)
        if len(lines) == count and max(text_width(line, size, language) for line in lines) <= room:
            wide = middle
        else:
            narrow = middle
    return filled(wide)


def fitting(words, room, size, language):
    """The size at which the words are no wider than the room."""
    return max(size * 0.2, min(size, size * room / max(1, text_width(words, size, language))))


def lettering(x, y, lines, size, language, anchor, colours, edge):
    """Dark edge, bright fill."""
    top, middle, foot = colours
    fill = linear((0, top), (0.5, middle), (1, foot))
    drawn = ""
    for i, words in enumerate(lines):
        place = f'transform="translate({x:g} {y + i * size * 1.12:g}) skewX(-9)" '
        stroke = f'stroke="{edge}" stroke-linejoin="round" '
        for down, paint, more in (
            (size * 0.06, edge, f' opacity=".45" {stroke}stroke-width="{size * 0.34:g}"'),
            (size * 0.035, edge, f'{stroke}stroke-width="{size * 0.2:g}"'),
            (0, fill, ""),
        ):
            drawn += (
                f'<text x="0" y="{down:g}" font-size="{size:g}" fill="{paint}" text-anchor="{anchor}" '
                f"{FONTS[language]} {place}{more}>{kit.escaped(words)}</text>"
            )
    return drawn


def title(code, x, y, room, size, anchor="start", colours=("#FFFFFF", "#FFE7A6", "#FFB347"), edge="#3A0F3E"):
    """What draws the text of that code in a language, in at most two lines."""

    def draw(language):
        words = TEXT[code][language]
        lines, fit = [words], fitting(words, room, size, language)
        if fit < size * (0.7 if language == "zh" else 0.8):
            lines = wrapped(words, max(text_width(words, size, language) * 0.62, 10), size, language)
            fit = min(fitting(line, room, size, language) for line in lines)
        return lettering(x, y - (len(lines) - 1) * fit * 0.56, lines, round(fit, 1), language, anchor, colours, edge)

    return draw
