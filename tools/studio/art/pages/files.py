"""How a picture becomes a file, and the rows that say which part of it the game shows."""

import os
import re
from dataclasses import dataclass
from typing import Callable

import kit
from compact import packed
from folders import ART
from pages.pictures import link
from pages.shapes import name_of
from pages.soft import softened


@dataclass
class Picture:
    """A base and, where words stand in it, a layer of words; its languages lie below each other in the file."""

    name: str  # with %s for the language
    width: int
    height: int
    base: Callable
    words: Callable = None  # takes the language
    languages: str = ""
    sharp: float = 1  # pixels for each unit

    @property
    def file(self):
        return f'drawings/{self.name.replace("-%s", "")}.svg'

    def rows(self):
        """One for each picture that the game shows."""
        pixels = round(self.width * self.sharp), round(self.height * self.sharp)
        if not self.languages:
            return [(self.name, *pixels, self.file, "", "")]
        return [
            (self.name % language, *pixels, self.file, f"0 {i * self.height} {self.width} {self.height}", "")
            for i, language in enumerate(self.languages.split())
        ]

    def draw(self):
        if not self.languages:
            return svg(self.width, self.height, self.base())
        name = name_of("base", self.name)
        kit.define(name, f'<g id="{name}">{self.base()}</g>')
        size = f'width="{self.width}" height="{self.height}" viewBox="0 0 {self.width} {self.height}"'
        languages = self.languages.split()
        drawn = "".join(
            f'<svg y="{i * self.height}" {size}><use href="#{name}"/>{self.words(language)}</svg>'
            for i, language in enumerate(languages)
        )
        return svg(self.width, self.height * len(languages), drawn)

    def write(self):
        path = os.path.join(ART, self.file)
        os.makedirs(os.path.dirname(path), exist_ok=True)
        with open(path, "w", encoding="utf-8") as file:
            file.write(self.draw())


def needed(drawn, known):
    """The definitions that the drawing refers to, each after those that it needs itself."""
    found = []
    for paint, shape in re.findall(r'url\(#([\w-]+)\)|href="#([\w-]+)"', drawn):
        name = paint or shape
        if name in kit.DEFINITIONS and name not in known:
            known.add(name)
            definition = softened(kit.DEFINITIONS[name])
            found += needed(definition, known) + [definition]
    return found


def svg(width, height, drawn):
    drawn = softened(drawn)
    return short(
        f'<svg xmlns="http://www.w3.org/2000/svg" width="{width}" height="{height}" viewBox="0 0 {width} {height}" '
        f'font-family="Noto Sans CJK JP"><defs>{"".join(needed(drawn, set()))}</defs>{drawn}</svg>'
    )


def short(text):
    """Made short, but for the photographs in it."""
    photographs = []

    def hide(match):
        photographs.append(match[0])
        return f"IMG{len(photographs) - 1}IMG"

    return re.sub(
        r"IMG(\d+)IMG", lambda match: photographs[int(match[1])], packed(re.sub(r'data:image[^"]+', hide, text))
    )


def small_copy(width, height, drawn, pixels):
    """What an image refers to that shows the drawing."""
    return link(svg(width, height, drawn), pixels, quality=84)
