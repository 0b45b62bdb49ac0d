#!/usr/bin/python3
"""Builds the moving pictures of Kestrava, and the hummed hooks of its live themes.

    ./make_films.py                              everything that the game's tables and its package need
    ./make_films.py video live-photo/neon-rain   these, by the beginning of their names
    ./make_films.py --still .3 title_24          one moment as PNG, to look at
    ./make_films.py --check                      measures every film

Needs python3-numpy python3-pil python3-cairo python3-fonttools librsvg2-bin ffmpeg vorbis-tools fonts-sora fonts-noto-cjk.
"""
import os
import re
import sys
from functools import partial

for name in ("OMP_NUM_THREADS", "OPENBLAS_NUM_THREADS"):
    os.environ.setdefault(name, "1")
sys.dont_write_bytecode = True

from reel.arena import Arena
from reel.hum import SONGS, dub, record
from reel.light import check, film, fineness, still
from reel.night import Night
from reel.scenes import PHOTOS, Photo, Stage
from reel.stars import Seven, Sky

PROJECT = os.path.abspath(os.path.join(__file__, "..", "..", "..", ".."))
# Units of the drawing, and pixels to a unit.
FULL, WIDE, CARD = (1136, 640, 1920 / 1136), (1136, 640, 1), (452, 636, 1)

# name: seconds, size, what draws it, quality (a lower number is better and larger), kB at most
FILMS = {
    "title_24.webm": (12, FULL, partial(Night, 438, (114, 4.8), crowd=574, words=0.7), 30, 2000),
    "main_24.webm": (12, FULL, partial(Night, 392, (112, 4.5), flakes=22, calm=2, seed=8), 29, 1200),
    "video/easy.webm": (8, WIDE, partial(Arena, "#35D0FF", "#7FE6FF", "#132A55"), 29, 1200),
    "video/normal.webm": (8, WIDE, partial(Arena, "#9B7BFF", "#FF4F9A", "#2E1A66"), 29, 1200),
    "video/hard.webm": (8, WIDE, partial(Arena, "#FF4F9A", "#FFC94A", "#4A1240", speed=2), 31, 1200),
    "video/star-lobby.webm": (8, FULL, Sky, 29, 1200),
    "video/star-songs.webm": (8, FULL, Seven, 29, 1200),
    **{
        f"live-stage/{theme}.mp4": (8, FULL, partial(Stage, theme), 23, 1200)
        for theme in ("northern-stage", "neon-rain", "curtain-rise", "letters-in-flight", "floating-lights")
    },
    **{f"live-photo/{name}.mp4": (4, CARD, partial(Photo, name), 22, 250) for name in PHOTOS},
}
SOUNDS = [f"live-sound/{theme}.ogg" for theme in SONGS]


def place(name):
    """The films of title and lobby are packed with the game, all others are served."""
    return os.path.join(PROJECT, "world/films" if "/" in name else "assets/video", name)


def chosen(names, words):
    return [name for name in names if not words or any(name.startswith(w) for w in words)]


def main(args):
    if args[:1] == ["--check"]:
        for name in FILMS:
            print(name.ljust(46), check(place(name)))
        return
    if args[:1] == ["--still"]:
        for name in chosen(FILMS, args[2:]):
            fineness(FILMS[name][1][2])
            still(FILMS[name][2](), float(args[1]), re.sub(r"\W", "-", name) + ".png")
        return
    for name in chosen(SOUNDS, args):
        record(re.search(r"/(.+)\.", name)[1], place(name))
        print(name, flush=True)
    for name in chosen(FILMS, args):
        seconds, (width, height, fine), maker, crf, most = FILMS[name]
        fineness(fine)
        crf = film(place(name), seconds, width, height, maker(), crf, most)
        photo = os.path.splitext(os.path.basename(name))[0]
        if photo in PHOTOS and PHOTOS[photo][0] == "sing":
            dub(photo, place(name))
        print(name.ljust(46), check(place(name)), "quality", crf, flush=True)


if __name__ == "__main__":
    main(sys.argv[1:])
