"""The hummed hook of a live theme: the artist's own voice over soft chords, five seconds.

Melody and chords are read from the song itself (../music/songs), the voice comes from ../sound/studio.
"""

import csv
import importlib
import os
import shutil
import subprocess
import sys
import tempfile
import types
import zlib

import numpy as np

from .look import ART
from artists.cast import CAST

STUDIO = os.path.join(ART, "..")
sys.path.insert(0, os.path.join(STUDIO, "music"))
voices = types.ModuleType("voices")
voices.__path__ = [os.path.join(STUDIO, "sound", "studio")]
sys.modules["voices"] = voices

from voices.artists import ARTISTS
from voices.file import finish, write
from voices.music import glass_bar, keys, pluck, warm_pad
from voices.tone import count, eq, fade, in_room, midi, place
from voices.voice import sing

from studio.score import BEAT, MEASURE
from studio.theory import lead_voices

SECONDS, PULSE, LEAD_IN = 5.0, 0.53, 0.12  # length, one beat, silence before the first note
SONGS = {
    "northern-stage": "polar_heartbeat",
    "drifting-ice": "glass_meridian",
    "nine-lights": "ninefold_sky",
    "neon-rain": "midnight_citrus",
    "rooftop-picnic": "sugar_voltage",
    "curtain-rise": "red_seat_encore",
    "between-channels": "crimson_noise",
    "letters-in-flight": "tailwind_letters",
    "desk-lamp-sky": "fold_me_a_star",
    "floating-lights": "ember_river",
    "thirteen-bridges": "lantern_thirteen",
    "midnight-sparks": "quiet_festival",
}
BESIDE = {
    "Aurora Nine": glass_bar,
    "Neon Orchard": pluck,
    "Velvet Static": keys,
    "Paper Comet": pluck,
    "Thirteen Lanterns": glass_bar,
}


def singer(theme):
    """Who sings stands in the game's table: 'Norriven, Northern Stage'."""
    with open(os.path.join(STUDIO, "..", "..", "world", "tables", "LiveThemeSoundData.csv"), encoding="utf-8") as f:
        row = next(r for r in csv.DictReader(f) if r["liveThemeSound"].endswith(f"/{theme}.ogg"))
    return voice_of(row["#"].split(",")[0])


def voice_of(name):
    return ARTISTS[next(p["id"] for p in CAST if p["name"] == name)]


def hook(song):
    """The first two measures of the hook, sung or played: notes and chords in beats from the first note."""
    section = next(s for s in song.sections if s.label == song.hook)
    tunes = (
        [n for n in song.parts.get(part, []) if section.start <= n.start < section.end] for part in ("lead", "riff")
    )
    notes = sorted(next(filter(None, tunes)), key=lambda n: n.start)
    begin = notes[0].start
    end = begin + 2 * MEASURE
    tune = [
        ((n.start - begin) / BEAT, (min(n.end, end) - n.start) / BEAT, n.pitch + song.shift)
        for n in notes
        if n.start < end
    ]
    chords = [
        ((max(a, begin) - begin) / BEAT, (min(b, end) - max(a, begin)) / BEAT, c)
        for a, b, c in section.chords
        if a < end and b > begin
    ]
    return tune, chords


def hum(theme, who, seconds):
    song = importlib.import_module("songs." + SONGS[theme]).write()
    tune, chords = hook(song)
    rng = np.random.default_rng(zlib.crc32(theme.encode()))
    middle = np.average([p for _, _, p in tune], weights=[d for _, d, _ in tune])
    octave = 12 * round((midi(who.home) + 5 - middle) / 12)

    phrases, last = [], None  # a rest ends a phrase
    for beat, length, pitch in tune:
        if last is None or beat - last > 0.2:
            phrases.append((beat, []))
        phrases[-1][1].append([pitch + octave, length * PULSE])
        last = beat + length
    parts = []
    for beat, notes in phrases:
        notes[-1][1] += 0.18 if beat + sum(s for _, s in notes) / PULSE > 7 else 0
        for cents, level, late in ((0, 1.0, 0), (-0.07, 0.32, 0.014)):  # a second take close behind gives body
            bulge = lambda s: 0.22 * min(1, 0.2 / s)  # `sing` starts every note a little sharp, as speech does
            line = [
                (
                    "mM" if i == 0 or s > 0.3 else "nM",
                    p + cents - bulge(s),
                    max(0.10, s - 0.049),
                    1.0 if i % 2 == 0 else 0.92,
                )
                for i, (p, s) in enumerate(notes)
            ]
            parts.append((LEAD_IN + beat * PULSE + late, level, sing(rng, who.throat, line, release=0.22), 0))
    voice = place(parts, SECONDS + 1)
    voice = eq(voice, ("high", 110, 0.7), ("bell", 2600, 0.8, 3.0))

    bed, before = [], None
    beside = BESIDE[song.group]
    for beat, length, chord in chords:
        chord = type(chord)(chord.symbol, (chord.root + song.shift) % 12, chord.steps, (chord.bass + song.shift) % 12)
        before = lead_voices(chord, before, 52, 70, 4)
        start, lasts = LEAD_IN + beat * PULSE, length * PULSE
        bass = 36 + (chord.bass - 36) % 12
        bed += [(start, 0.55, warm_pad(p, lasts, 0.5), 0) for p in before]
        bed += [(start + 0.012 * i, 0.34, keys(p, lasts, 0.45), 0) for i, p in enumerate((bass, *before))]
        steps = int(length * 2)
        bed += [
            (start + i * PULSE / 2, 0.12, beside(before[(0, 2, 1, 3)[i % 4]] + 12, 0.4, 0.5), 0)
            for i in range(1, steps)
        ]
    bed = eq(place(bed, SECONDS + 1), ("low", 5200, 0.6))

    level = lambda x: np.sqrt(np.mean(x[:, : count(4.3)] ** 2))
    out = voice / level(voice) + 0.50 * bed / level(bed)
    out = in_room(out * 0.1, wet=0.24, decay=1.3, damp=4200, seed=7)[:, : count(seconds)]
    return fade(out, 0.004, 0.75)


def record(theme, path, who=None, seconds=SECONDS):
    sound = finish(hum(theme, who or singer(theme), seconds), -15.5)[:, : count(seconds)]
    write(path, np.pad(sound, ((0, 0), (0, count(seconds) - sound.shape[1]))), quality=4)


def dub(photo, path):
    """Who sings on a live photo is heard, too."""
    theme = next(theme for theme in SONGS if photo.startswith(theme))
    with tempfile.TemporaryDirectory() as folder:
        track, dubbed = os.path.join(folder, "track.ogg"), os.path.join(folder, "dubbed.mp4")
        record(theme, track, voice_of(photo[len(theme) + 1 :].capitalize()), 4.0)
        subprocess.run(
            [
                "ffmpeg",
                "-v",
                "error",
                "-i",
                path,
                "-i",
                track,
                "-map",
                "0:v",
                "-map",
                "1:a",
                "-c",
                "copy",
                "-movflags",
                "+faststart",
                dubbed,
            ],
            check=True,
        )
        shutil.move(dubbed, path)
