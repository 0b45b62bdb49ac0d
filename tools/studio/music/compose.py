#!/usr/bin/python3
"""Builds the songs and charts of Kestrava.

  ./compose.py                       everything (some five minutes on eight cores)
  ./compose.py ninefold-sky          single songs
  ./compose.py --charts [song ...]   only the .mid and .chart files, in seconds
  ./compose.py --check               checks every chart and measures every song that is there

Needs the Debian packages fluidsynth fluid-soundfont-gm ffmpeg python3-numpy python3-mido python3-soundfile.
"""
import importlib
import os
import sys
from concurrent.futures import ProcessPoolExecutor

# Large arrays come and go; keeping their memory halves the time.
if "MALLOC_TRIM_THRESHOLD_" not in os.environ:
    os.environ.update(
        MALLOC_MMAP_THRESHOLD_="8000000000", MALLOC_TRIM_THRESHOLD_="16000000000", MALLOC_TOP_PAD_="200000000"
    )
    os.execv(sys.executable, [sys.executable, *sys.argv])

sys.dont_write_bytecode = True

from studio import charter, checker, kit, measure, midifile, producer

PROJECT = os.path.abspath(os.path.join(__file__, "..", "..", "..", ".."))
SONGS = (
    "ninefold-sky",
    "polar-heartbeat",
    "glass-meridian",
    "sugar-voltage",
    "midnight-citrus",
    "bloom-circuit",
    "crimson-noise",
    "hush-frequency",
    "red-seat-encore",
    "fold-me-a-star",
    "tailwind-letters",
    "lantern-thirteen",
    "ember-river",
    "quiet-festival",
)
LESSONS = ("tutorial", "calibration")  # their charts are written by hand, for four lanes only


def module(name):
    return importlib.import_module("songs." + name.replace("-", "_"))


def path(name, kind):
    folder = os.path.join(PROJECT, "build/scores" if kind == "mid" else "world/songs")
    os.makedirs(folder, exist_ok=True)
    return os.path.join(folder, f"{name}.{kind}")


def write_charts(name):
    song = module(name).write()
    midifile.write(song, path(name, "mid"))
    if name in LESSONS:
        charter.write(song, charter.EASY, module(name).rows(), path(name, "easy.chart"))
        return
    for rules, level in zip(charter.DIFFICULTIES, song.levels):
        charter.write(song, rules, charter.chart(song, rules, level), path(name, f"{rules.name}.chart"))


def write_sound(name):
    """Mixes, masters and encodes; the ceiling sinks until the decoded file keeps its true peak."""
    song = module(name).write()
    mix, _ = producer.perform(song)
    song.master.setdefault("ceiling", -2.4)
    for _ in range(4):
        sound = producer.finish(song, mix)
        decoded = producer.encode(sound, path(name, "ogg"))
        over = measure.peak(decoded) + 1.05
        if over <= 0:
            break
        song.master["ceiling"] -= over + 0.1
    if name not in LESSONS:
        producer.encode(producer.preview(song, sound) * 0.94, path(name, "preview.ogg"))


def build(job):
    name, sound = job
    write_charts(name)
    if sound:
        write_sound(name)
    return name


def examine(name):
    """Figures of one song and faults of its charts."""
    song = module(name).write()
    figures, lines, faults = {}, [], []
    if os.path.exists(path(name, "ogg")):
        crisp = [
            start
            for start, _, pitch, force, _, _ in producer.timed(song, "drums")
            if kit.NAMES[pitch] in ("kick", "snare", "clap") and force > 0.5
        ]
        figures = measure.measure(song, producer.decode(path(name, "ogg")), crisp)
        faults += measure.faults(figures)
    for rules in charter.DIFFICULTIES:
        chart = path(name, f"{rules.name}.chart")
        if os.path.exists(chart):
            wrong, numbers = checker.check(chart, figures.get("length"))
            faults += [f"{rules.name}: {fault}" for fault in wrong]
            lines.append((rules.name, numbers))
    return name, figures, lines, faults


def main():
    words = sys.argv[1:]
    names = [word for word in words if not word.startswith("-")] or [*SONGS, *LESSONS]
    with ProcessPoolExecutor(min(6, os.cpu_count() or 1)) as pool:
        if "--check" not in words:
            for name in pool.map(build, [(name, "--charts" not in words) for name in names]):
                print("built", name, flush=True)
        wrong = 0
        for name, figures, lines, faults in pool.map(examine, names):
            print(name, {key: value for key, value in figures.items() if key != "sections"})
            for difficulty, numbers in lines:
                print(f"    {difficulty:7}", numbers)
            for fault in faults:
                print("    FAULT", fault)
            wrong += len(faults)
    print(f"{len(names)} songs, {wrong} faults")
    sys.exit(bool(wrong))


if __name__ == "__main__":
    main()
