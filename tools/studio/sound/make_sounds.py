#!/usr/bin/python3
"""Builds every sound of Kestrava.

    ./make_sounds.py                    everything
    ./make_sounds.py easy bgm_main      these effects or loops
    ./make_sounds.py voice/toma         the voice pack of one artist, also of one that is not shipped
    ./make_sounds.py --check            measures the files and says what is out of line

Needs numpy, fluidsynth with the FluidR3 soundfont, vorbis-tools and ffmpeg. The same source gives the same files.
"""
import os
import sys
import zlib
from multiprocessing import Pool

os.environ.setdefault("OMP_NUM_THREADS", "1")
import numpy as np

from studio.artists import ARTISTS, PACKS, PHRASES, line
from studio.effects import EFFECTS, ROLES
from studio.file import finish, measure, write
from studio.loops import LOOPS

PROJECT = os.path.abspath(os.path.join(__file__, "..", "..", "..", ".."))


def place(name):
    """Loops and effects are packed with the game, voices are served."""
    if name.startswith("voice/"):
        return os.path.join(PROJECT, "world", "voices", name.removeprefix("voice/") + ".ogg")
    return os.path.join(PROJECT, "assets", "bgm" if name in LOOPS else "soundfx", name + ".a.bytes")


def build(name):
    path = place(name)
    if name in LOOPS:
        write(path, LOOPS[name]().mix(ROLES["music"][0]), quality=3.5)
    elif name in EFFECTS:
        role, _, softer, make = EFFECTS[name]
        sound = make(np.random.default_rng(zlib.crc32(name.encode())))
        write(path, finish(sound, ROLES[role][0] - softer), quality=7 if role == "click" else 4)
    else:
        _, pack, moment = name.split("/")
        write(path, finish(line(pack, moment), ROLES["voice"][0]), quality=2)
    return name


def wanted(names):
    """Loops first: they take longest."""
    for name in names or [*LOOPS, *EFFECTS, *(f"voice/{pack}" for pack in PACKS)]:
        pack = name.removeprefix("voice/")
        if name in LOOPS or name in EFFECTS:
            yield name
        elif name.startswith("voice/") and pack in ARTISTS:
            yield from (f"voice/{pack}/{moment}" for moment in PHRASES)
        else:
            sys.exit(f"There is no sound called {name}. Artists: {', '.join(ARTISTS)}")


def faults(role, target, m):
    """What is wrong with a measured file, in words."""
    if abs(m["loud"] - target) > 1:
        yield f"loudness {m['loud']:.1f}, wanted {target:.1f}"
    if m["peak"] > -0.5:
        yield f"peak {m['peak']:.1f} dBFS"
    if m["offset"] > 0.002:
        yield f"DC offset {m['offset']:.4f}"
    if role == "music" and m["seam"] > m["step"]:
        yield f"seam {m['seam']:.4f}, largest step inside {m['step']:.4f}"
    if role != "music" and max(m["first"], m["last"]) > 0.01:
        yield f"click at the edge: {m['first']:.3f} {m['last']:.3f}"


def check():
    roles = {**{n: ("music", 0) for n in LOOPS}, **{n: (role, softer) for n, (role, _, softer, _) in EFFECTS.items()}}
    roles |= {f"voice/{p}/{m}": ("voice", 0) for p in PACKS for m in PHRASES}
    names = [n for n in roles if os.path.exists(place(n))]
    bad = len(roles) - len(names)
    with Pool() as pool:
        results = pool.starmap(measure, [(place(n), n in LOOPS) for n in names])
    print(f"{'name':38}{'role':8}{'s':>7}{'kB':>7}{'LUFS':>7}{'peak':>7}{'attack ms':>11}")
    for name, m in zip(names, results):
        role, softer = roles[name]
        wrong = "; ".join(faults(role, ROLES[role][0] - softer, m))
        bad += bool(wrong)
        print(
            f"{name:38}{role:8}{m['seconds']:7.2f}{m['kB']:7.1f}{m['loud']:7.1f}{m['peak']:7.1f}{m['attack']:11.1f}  {wrong}"
        )
    print(f"{len(names)} files, {sum(m['kB'] for m in results) / 1000:.2f} MB, {bad} missing or out of line")
    return bad


if __name__ == "__main__":
    if sys.argv[1:] == ["--check"]:
        sys.exit(1 if check() else 0)
    with Pool() as pool:
        for done in pool.imap_unordered(build, list(wanted(sys.argv[1:]))):
            print(done, flush=True)
