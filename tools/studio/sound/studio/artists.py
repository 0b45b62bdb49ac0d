"""The 32 artists' voices, and the stage language they share.

Every moment of the game has one phrase. All artists sing the same words, each with their own throat,
home note, pace, leaps and closing habit, always on the notes D E F# A B, so that any line fits the music.
"""

import zlib
from dataclasses import dataclass, field

import numpy as np

from .tone import count, eq, fade, fm, hz, in_room, midi, pad
from .voice import Throat, onsets, sing

LADDER = [n for n in range(36, 100) if n % 12 in (2, 4, 6, 9, 11)]  # D E F# A B

# moment: (phrase, rungs above the home note, lengths in beats, mood). A moment's name is its file name.
#   bright: a second voice joins above    soft: breathy and low    plain: alone
PHRASES = {
    "Lobby_Ready": ("ve la sha", (0, 1, 3), (1, 1, 3), "bright"),  # come and sing
    "SelectMusic_Start": ("lu mi na", (2, 1, 4), (1, 1, 3.5), "bright"),  # lights up
    "InGame_Ready": ("sha lu ven", (0, 0, 2), (1, 1, 2.5), "plain"),  # the stage is set
    "InGame_Rave_Miss": ("o ne ja", (3, 2, 0), (1.5, 1, 2.5), "soft"),  # it slipped away
    "InGame_Rave_Entry": ("ja la vi sha", (1, 2, 4, 5), (0.8, 0.8, 0.8, 4), "bright"),  # now we fly
    "Result_Clear": ("mi la lu mi", (2, 3, 2, 4), (1, 1, 1, 3.5), "bright"),  # what a light
    "Game_Over": ("no ma ve la", (2, 1, 0, 1), (1.3, 1.3, 1, 3), "soft"),  # rest, then come
    "Game_Exit": ("lu na mi", (3, 1, 0), (1.2, 1.2, 3.5), "soft"),  # the light stays yours
    "Card_Upgrade": ("ri va lu mi", (0, 1, 2, 5), (0.8, 0.8, 0.8, 3.5), "bright"),  # grown into light
    "Store_Open": ("sa mi ro", (1, 3, 2), (1, 1, 2.5), "plain"),  # look around
    "Challenge_Success": ("ja ri va sha", (0, 2, 3, 5), (1, 1, 1, 4), "bright"),  # we did it
    "Challenge_Fail": ("o ma lu ne", (2, 2, 1, 0), (1.5, 1, 1, 3), "soft"),  # so close
    "Challenge_Game_Over": ("no ma lu", (1, 0, -1), (1.3, 1.3, 3.5), "soft"),  # lights down
    "Game_Retry": ("ve ve la", (1, 1, 3), (0.8, 0.8, 2.5), "plain"),  # again, again
    "Challenge_Retry": ("ja ve la sha", (0, 1, 1, 3), (1, 0.8, 0.8, 2.5), "plain"),  # once more, with song
    "Attendance": ("sa mi lu na", (2, 0, 1, 2), (1, 1, 1, 3), "plain"),  # good that you are here
    "Card_PowerUp": ("ri va", (1, 4), (1, 3), "plain"),  # it grows
    "TierUp": ("lu ri va mi", (0, 2, 4, 5), (1, 1, 1, 4), "bright"),  # higher, all of us
    "WeeklyMissionClear": ("sha mi la", (2, 4, 3), (1, 1, 3), "bright"),  # sung to the end
    "InSelectMusicScene": ("sha ro mi", (1, 0, 2), (1, 1, 3), "plain"),  # which song?
}
# What an artist adds behind a phrase: (syllable, rung from the last note, beats)
HABITS = {
    "none": None,
    "hum": ("M", 0, 1.6),
    "chirp": ("i", 2, 0.8),
    "sigh": ("ha", -1, 1.5),
    "nod": ("na", 0, 0.9),
    "wink": ("la", 1, 0.9),
    "octave": ("i", 5, 0.9),
    "tap": ("ta", 0, 0.5),
    "blow": ("hu", -2, 1.3),
}


@dataclass
class Artist:
    home: str  # home note
    throat: Throat = field(default_factory=Throat)
    beat: float = 0.125  # seconds
    leap: float = 1.0  # above 1 sings wider melodies
    habit: str = "none"


def artist(
    home, size, front, open_part, breath, beat, leap, habit, vibrato=0.3, rate=5.6, rough=0.0, scoop=1.0, tilt=5000
):
    throat = Throat(
        size=size,
        front=front,
        open=open_part,
        breath=breath,
        vibrato=vibrato,
        rate=rate,
        rough=rough,
        scoop=scoop,
        tilt=tilt,
    )
    return Artist(home, throat, beat, leap, habit)


# Their keys are the ids of art/artists/cast.py.
#                     home  size front open breath beat leap habit
ARTISTS = {
    "ilsabet": artist("B3", 1.00, 1.00, 0.64, 0.06, 0.130, 1.0, "hum", vibrato=0.38, rate=5.4),  # warm, unhurried
    "norrin": artist("D3", 0.90, 1.04, 0.58, 0.04, 0.122, 0.8, "none", vibrato=0.20, scoop=0.5),  # clear and cool
    "vessaly": artist("A3", 0.98, 0.97, 0.56, 0.04, 0.120, 1.2, "nod", vibrato=0.45, rate=5.8, tilt=7000),
    "toma": artist("B2", 0.92, 1.02, 0.60, 0.05, 0.112, 1.1, "wink", vibrato=0.25, scoop=1.6),
    "ysenne": artist("D4", 1.07, 1.05, 0.72, 0.10, 0.132, 0.9, "sigh", vibrato=0.22, rate=5.2),
    "pomelline": artist(
        "E4", 1.10, 1.08, 0.60, 0.05, 0.105, 1.3, "chirp", vibrato=0.25, rate=6.2, scoop=1.8
    ),  # a grin that sings
    "quillon": artist("D3", 0.93, 1.05, 0.62, 0.05, 0.120, 1.0, "nod", vibrato=0.30),
    "marisol": artist("A3", 0.97, 0.95, 0.62, 0.07, 0.128, 1.1, "hum", vibrato=0.48, rate=5.5, scoop=1.4),
    "dex": artist("A2", 0.88, 1.00, 0.60, 0.05, 0.110, 1.0, "wink", vibrato=0.18, scoop=1.5),
    "clemary": artist("E4", 1.12, 1.06, 0.66, 0.06, 0.108, 1.1, "chirp", vibrato=0.20, rate=6.0),
    "saffira": artist("F#3", 0.96, 0.94, 0.54, 0.05, 0.135, 0.8, "none", vibrato=0.42, rate=5.1, tilt=6500),
    "rook": artist(
        "A2", 0.87, 0.97, 0.52, 0.06, 0.122, 0.9, "none", vibrato=0.28, rough=0.30, scoop=1.8, tilt=7000
    ),  # sand and smoke
    "oriah": artist("F#3", 0.95, 0.96, 0.58, 0.05, 0.130, 1.3, "hum", vibrato=0.55, rate=5.7, scoop=1.5, tilt=6500),
    "lucan": artist("B2", 0.90, 0.98, 0.66, 0.08, 0.130, 0.9, "sigh", vibrato=0.34, rate=5.3),
    "wrenna": artist("B3", 1.04, 1.04, 0.64, 0.06, 0.118, 1.1, "wink", vibrato=0.25),
    "bastian": artist("F#2", 0.82, 0.96, 0.58, 0.05, 0.132, 1.0, "hum", vibrato=0.36, rate=5.2, scoop=0.8),
    "kitsel": artist(
        "F#4", 1.15, 1.10, 0.68, 0.07, 0.112, 1.0, "nod", vibrato=0.18, rate=6.4, scoop=1.4
    ),  # small and wide-eyed
    "emeric": artist("B2", 0.91, 1.01, 0.68, 0.08, 0.128, 0.8, "hum", vibrato=0.28, rate=5.2),
    "solenne": artist(
        "E3", 0.94, 0.92, 0.66, 0.06, 0.142, 1.1, "hum", vibrato=0.55, rate=4.8, scoop=1.6
    ),  # warms the coldest hall
    "hanae": artist("B3", 1.03, 1.02, 0.66, 0.07, 0.134, 0.9, "none", vibrato=0.40, rate=5.0, scoop=1.5),
    "jorund": artist("F#2", 0.83, 0.98, 0.56, 0.05, 0.130, 0.9, "nod", vibrato=0.32, rate=5.2, rough=0.15),
    "tamsa": artist("D4", 1.06, 1.03, 0.60, 0.05, 0.106, 1.2, "wink", vibrato=0.28, rate=6.0, scoop=1.6),
    "odalric": artist(
        "F#2", 0.84, 0.95, 0.62, 0.07, 0.138, 1.1, "none", vibrato=0.40, rate=4.9, scoop=1.2
    ),  # deep and kind
    "fenrisa": artist("A3", 0.98, 0.98, 0.57, 0.06, 0.124, 1.2, "sigh", vibrato=0.40, rate=5.6, rough=0.12, scoop=1.7),
    "mirovane": artist(
        "F#3", 1.00, 0.95, 0.70, 0.08, 0.138, 0.8, "hum", vibrato=0.44, rate=4.9, scoop=0.8, tilt=4200
    ),  # leads the others home
    "dagolin": artist("E3", 0.95, 1.07, 0.56, 0.05, 0.104, 1.4, "wink", vibrato=0.15, rate=6.2, scoop=2.2),
    "yulienka": artist("E4", 1.04, 0.98, 0.74, 0.11, 0.128, 0.8, "sigh", vibrato=0.30, rate=5.8, scoop=0.6),
    "perrowan": artist(
        "A2", 0.85, 0.99, 0.65, 0.06, 0.142, 1.0, "hum", vibrato=0.62, rate=4.5, scoop=1.9
    ),  # sways like a boat
    "ottavelle": artist(
        "B3", 1.01, 1.05, 0.58, 0.05, 0.114, 1.4, "octave", vibrato=0.36, rate=6.1, scoop=1.2, tilt=6500
    ),
    "sandorel": artist(
        "B2", 0.88, 0.99, 0.54, 0.07, 0.098, 0.7, "nod", vibrato=0.12, rough=0.24, scoop=1.4, tilt=6500
    ),  # fast and weathered
    "ismarelle": artist("E3", 0.98, 1.00, 0.50, 0.04, 0.108, 0.9, "tap", vibrato=0.14, scoop=0.8, tilt=7500),
    "wilmarek": artist(
        "D3", 0.97, 0.96, 0.70, 0.09, 0.126, 1.1, "blow", vibrato=0.26, rate=5.5, scoop=1.1
    ),  # puts out the last lantern
}
PACKS = [
    "ilsabet",
    "pomelline",
    "rook",
    "kitsel",
    "hanae",
    "odalric",
]  # shipped: those of world/tables/ArtistPackData.csv


def melody(who, moment):
    """The notes of one line: (syllable, pitch, seconds, accent)."""
    phrase, rungs, beats, mood = PHRASES[moment]
    home = LADDER.index(midi(who.home)) - (1 if mood == "soft" else 0)
    steps = [int(np.floor(r * who.leap + 0.5)) for r in rungs]
    beat = who.beat * (1.15 if mood == "soft" else 1.0)
    notes = [(text, LADDER[home + step], long * beat, 1.0) for text, step, long in zip(phrase.split(), steps, beats)]
    text, pitch, seconds, accent = notes[-1]
    if mood == "soft":  # phrases of comfort sink a little at the end
        notes[-1] = (text, (pitch, pitch - 0.7), seconds, 0.9)
    close = HABITS[who.habit]
    if close and mood != "bright":
        notes[-1] = (text, notes[-1][1], seconds * 0.7, accent)
        text, rung, length = close
        notes.append((text, LADDER[home + steps[-1] + rung], length * beat, 0.55))
    return notes


def line(pack, moment):
    """One finished voice line, mono."""
    who, (_, _, _, mood) = ARTISTS[pack], PHRASES[moment]
    rng = np.random.default_rng(zlib.crc32(f"{pack} {moment}".encode()))
    notes = melody(who, moment)
    throat = who.throat
    if mood == "soft":
        throat = Throat(
            **{**vars(throat), "open": throat.open + 0.08, "breath": throat.breath * 1.8, "tilt": throat.tilt * 0.7}
        )
    lead = sing(rng, throat, notes)
    out = pad(lead, 0.45)

    def add(sound, gain, late):
        at = count(late)
        end = min(len(out), at + len(sound))
        out[at:end] += gain * sound[: end - at]

    shifted = [(s, tuple(p - 0.08 for p in n) if isinstance(n, tuple) else n - 0.08, *rest) for s, n, *rest in notes]
    add(sing(rng, throat, shifted), 0.30, 0.013)  # a second take close behind: one voice, more body
    if mood == "bright":
        above = [(s, LADDER[LADDER.index(n) + 2], *rest) for s, n, *rest in notes]
        add(sing(rng, throat, above), 0.26, 0.008)
    for start, (_, note, _, accent) in zip(onsets(notes), notes):  # a touch of the interface's glass on every note
        pitch = note[0] if isinstance(note, tuple) else note
        add(fm(hz(pitch + 12), 0.4, 3.0, 0.5, 0.10, 0.4), 0.035 * accent, start)
    out = eq(out, ("high", 0.6 * hz(who.home), 0.7), ("bell", 3100, 0.9, 2.5), ("highshelf", 5000, 0.6, 6.0))
    out = in_room(out, wet=0.16, decay=0.7, damp=4500, seed=5).mean(axis=0)
    return fade(out[: min(len(lead) + count(0.25), count(1.98))], 0.001, 0.25)
