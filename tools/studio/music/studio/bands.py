"""Five bands, five sounds: what stays the same in all songs of a band, whatever it plays."""

from dataclasses import dataclass, field, replace

import numpy as np

from .desk import THIRDS, POP
from .roles import DRUMS, ROLES


def leaning(*points):
    """A band's third octaves: (hertz, decibels more than a pop mix), straight lines in between."""
    hertz, more = zip(*points)
    return POP + np.interp(np.log(THIRDS), np.log(hertz), more)


@dataclass
class Band:
    curve: np.ndarray = field(default_factory=lambda: POP)
    spaces: dict = field(default_factory=dict)  # see Desk
    pump: float = 1.0  # how much of the kick's pushing and dipping it likes
    glue: float = 2.0  # decibels by which the whole mix is pressed together
    roles: dict = field(default_factory=dict)  # what is special about its channel strips
    drums: dict = field(default_factory=dict)

    def role(self, name, **changes):
        strip = replace(ROLES[name], **self.roles.get(name, {}))
        return replace(strip, **{"duck": strip.duck * self.pump, "dip": strip.dip * self.pump, **changes})

    def drum(self, name, **changes):
        return replace(DRUMS[name], **{**self.drums.get(name, {}), **changes})


PLAIN = Band()  # for lessons

# Synthesizers under a northern sky: deep, wide, clear as ice, with long halls.
AURORA = Band(
    curve=leaning((40, 2), (200, 0), (500, -2), (1600, -1.5), (4000, 0), (10000, 3)),
    spaces={"room": 0.9, "hall": 3.2, "dark": 1.1, "distance": 0.035, "place": 1},
    pump=1.15,
    roles={
        "voice": {"hall": 0.22, "room": 0.05},
        "harmony": {"hall": 0.35, "level": -12.0},
        "chords": {"width": 1.6},
        "pad": {"level": -13.5},
    },
    drums={"snare": {"room": 0.08, "hall": 0.12}, "clap": {"hall": 0.12}},
)

# Loud pop on a rooftop: tight, dry and close, with everything in front.
ORCHARD = Band(
    curve=leaning((40, -4), (100, 1.5), (300, -1), (1200, 1), (3000, 1), (10000, 0.5)),
    spaces={"room": 0.32, "hall": 1.1, "dark": 0.6, "distance": 0.012, "place": 2},
    pump=0.5,
    glue=3.0,
    roles={"voice": {"hall": 0.06, "room": 0.12, "echo": 0.08}, "harmony": {"hall": 0.1}, "bass": {"level": -6.5}},
    drums={"kick": {"level": -7.0}, "snare": {"level": -8.5, "room": 0.1}, "hat": {"level": -17.5}},
)

# Rock in an old theater: nothing pumps, the drums fill the house, the speakers end where speakers end.
VELVET = Band(
    curve=leaning((40, -6), (100, 1), (300, 1.5), (1000, 1), (2500, 1.5), (6300, 0), (12500, -4)),
    spaces={"room": 1.1, "hall": 1.7, "dark": 0.4, "distance": 0.02, "place": 3},
    pump=0.0,
    glue=3.0,
    roles={
        "voice": {"hall": 0.07, "room": 0.16, "echo": 0.08},
        "wall": {"level": -7.5},
        "harmony": {"level": -15},
        "effects": {"level": -22},
    },
    drums={
        "kick": {"level": -8.0, "room": 0.08},
        "snare": {"level": -7.5, "room": 0.3},
        "open": {"level": -15.5, "room": 0.12},
        "hat": {"level": -17.5, "room": 0.1},
        "crash": {"level": -14.0},
    },
)

# Three travelers with wooden instruments in a small room.
COMET = Band(
    curve=leaning((40, -8), (80, -3), (200, 1.5), (500, 1), (2000, 0), (6300, -1.5), (12500, -4)),
    spaces={"room": 0.45, "hall": 1.2, "dark": 0.5, "distance": 0.01, "place": 4},
    pump=0.0,
    glue=1.0,
    roles={
        "voice": {"hall": 0.05, "room": 0.14, "echo": 0.0},
        "guitar": {"level": -10.5},
        "bass": {"level": -9.0},
        "effects": {"level": -24},
    },
    drums={"kick": {"level": -11.0}, "snare": {"level": -12.5, "room": 0.2}, "clap": {"level": -15.0}},
)

# Festival drums, strings and bamboo in an open street.
LANTERN = Band(
    curve=leaning((40, -3), (80, 1.5), (250, -1), (800, 0), (2000, 2), (4000, 0.5), (12500, -3)),
    spaces={"room": 0.8, "hall": 2.0, "dark": 0.5, "distance": 0.055, "place": 5},
    pump=0.2,
    roles={"voice": {"room": 0.14}, "shout": {"level": -9.5}, "effects": {"level": -22}},
    drums={"taiko": {"level": -6.5}, "kick": {"level": -9.0}, "block": {"level": -16.0}, "clap": {"level": -14.0}},
)
