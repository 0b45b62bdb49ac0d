"""Mouths and beards."""

from dataclasses import dataclass

from figure.eyes import Eyes
from pen import BOTH, brightness, darker, lighter, mix, moved


@dataclass
class Lips:
    """Half the width of a mouth, its height, how full both lips are, the bow, and how high the corners lie."""

    half: float
    middle: float
    upper: float
    lower: float
    bow: float
    left: float
    right: float


class Mouth(Eyes):
    def draw_mouth(self):
        self.lip_line = darker(self.lip, 0.72)
        self.draw_kind("mouth", self.look.mouth)

    def mouth_soft(self):
        self.closed_mouth(self.own_lips())

    def mouth_cool(self):
        self.closed_mouth(self.own_lips(upper=0.94, lift=-1.4))

    def mouth_smile(self):
        self.closed_mouth(self.own_lips(1.14, 0.88, 0.9, 3.4), 1.8, BOTH)

    def mouth_smirk(self):
        lips = self.own_lips()
        lips.left += 0.8
        lips.right -= 4.4
        self.closed_mouth(lips, dimples=(1,))

    def mouth_hum(self):
        lips = self.own_lips(0.56, 1.05, 1.05)
        self.closed_lips(lips, lips.middle + 0.8)
        self.ellipse(*self.on_head(0, lips.middle + 0.8, 3), lips.half * 0.44, 2, self.lip_line)
        self.finish(lips)

    def mouth_sing(self):
        self.round_mouth(self.own_lips(0.80), 21, 0.55, 1)

    def mouth_open(self):
        lips = self.own_lips(1.26, 0.82, lift=4)
        self.round_mouth(lips, 15)
        self.draw_dimples(lips)

    def mouth_grin(self):
        lips, gape = self.own_lips(1.26, 0.82, lift=4), 13
        half, middle, left, right = lips.half, lips.middle, lips.left, lips.right
        self.open_lips(lips, gape)
        self.upper_teeth(lips, gape + 2)
        self.path(
            self.on_lips(
                f"M {-half * 0.8:g} {middle + gape * 0.52:g} "
                f"C {-half * 0.3:g} {middle + gape * 0.74:g} {half * 0.3:g} {middle + gape * 0.74:g} "
                f"{half * 0.8:g} {middle + gape * 0.52:g}"
            ),
            stroke=self.lip_line,
            width=1.1,
            opacity=0.22,
        )
        self.own_teeth(middle)
        self.end()
        self.path(
            self.on_lips(
                f"M {-half - 2.5:g} {left - 2.5:g} "
                f"C {-half - 1:g} {left - 1:g} {-half * 0.95:g} {left + 0.5:g} {-half * 0.88:g} {left + 1:g} "
                f"M {half + 2.5:g} {right - 2.5:g} "
                f"C {half + 1:g} {right - 1:g} {half * 0.95:g} {right + 0.5:g} {half * 0.88:g} {right + 1:g}"
            ),
            stroke=self.lip_line,
            width=2,
        )
        self.draw_dimples(lips)

    # ---- what they are made of
    def own_lips(self, wide=1, upper=1, lower=1, lift=0):
        """The artist's own lips, as shares of what they measure at rest; lift = how much higher the corners lie."""
        half, middle, above, below, bow, rise = self.face.mouth
        corner = middle - (rise + lift)
        return Lips(half * wide, middle, above * upper, below * lower, bow, corner, corner)

    def on_lips(self, path):
        return self.wrap(path, 3)

    def upper_edge(self, lips):
        half, peak, dip = lips.half, lips.middle - lips.upper, lips.middle - lips.upper + lips.bow
        left, right, fall = lips.left, lips.right, lips.upper * 0.28
        return (
            f"M {-half:g} {left:g} "
            f"C {-half * 0.72:g} {left - fall:g} {-half * 0.44:g} {peak:g} {-half * 0.25:g} {peak:g} "
            f"C {-half * 0.14:g} {peak:g} {-half * 0.09:g} {dip:g} 0 {dip:g} "
            f"C {half * 0.09:g} {dip:g} {half * 0.14:g} {peak:g} {half * 0.25:g} {peak:g} "
            f"C {half * 0.44:g} {peak:g} {half * 0.72:g} {right - fall:g} {half:g} {right:g}"
        )

    def closed_mouth(self, lips, seam=0.8, dimples=()):
        """seam = how far the lips meet below the middle; dimples = the sides that have one."""
        half, left, right, seam = lips.half, lips.left, lips.right, lips.middle + seam
        self.closed_lips(lips, seam)
        self.path(
            self.on_lips(
                f"M {-half - 1.5:g} {left - 1:g} "
                f"C {-half * 0.6:g} {left + 1.8:g} {-half * 0.3:g} {seam + 0.5:g} 0 {seam:g} "
                f"C {half * 0.3:g} {seam + 0.5:g} {half * 0.6:g} {right + 1.8:g} {half + 1.5:g} {right - 1:g}"
            ),
            stroke=self.lip_line,
            width=2,
        )
        self.finish(lips, dimples)

    def closed_lips(self, lips, seam):
        half, left, right, bottom = lips.half, lips.left, lips.right, lips.middle + lips.lower
        strength = 0.8 if self.look.man else 1
        self.path(
            self.on_lips(
                f"M {-half * 0.86:g} {left + 0.8:g} "
                f"C {-half * 0.45:g} {seam:g} {-half * 0.3:g} {seam:g} 0 {seam:g} "
                f"C {half * 0.3:g} {seam:g} {half * 0.45:g} {seam:g} {half * 0.86:g} {right + 0.8:g} "
                f"C {half * 0.62:g} {bottom - 1.5:g} {half * 0.34:g} {bottom:g} 0 {bottom:g} "
                f"C {-half * 0.34:g} {bottom:g} {-half * 0.62:g} {bottom - 1.5:g} {-half * 0.86:g} {left + 0.8:g} Z"
            ),
            self.lip,
            strength,
        )
        self.path(
            self.on_lips(
                self.upper_edge(lips) + f" C {half * 0.6:g} {right + 1.5:g} {half * 0.3:g} {seam + 0.4:g} 0 {seam:g} "
                f"C {-half * 0.3:g} {seam + 0.4:g} {-half * 0.6:g} {left + 1.5:g} {-half:g} {left:g} Z"
            ),
            mix(self.lip, "#3A0A2A", 0.14 if self.look.man else 0.30),
            strength,
        )

    def finish(self, lips, dimples=()):
        """Light on the lower lip, dimples, and the shade below."""
        half, middle, lower = lips.half, lips.middle, lips.lower
        if lower > 6.5:
            self.path(
                self.on_lips(
                    f"M {-half * 0.34:g} {middle + lower * 0.62:g} "
                    f"C {-half * 0.15:g} {middle + lower * 0.78:g} {half * 0.12:g} {middle + lower * 0.78:g} "
                    f"{half * 0.26:g} {middle + lower * 0.62:g}"
                ),
                stroke="#fff",
                width=1.8,
                opacity=0.22 if self.look.man else 0.5,
            )
        self.draw_dimples(lips, dimples)
        if lower > 5 and not self.look.beard:
            self.path(
                self.on_lips(
                    f"M {-half * 0.3:g} {middle + lower + 4.5:g} "
                    f"C {-half * 0.1:g} {middle + lower + 6.2:g} {half * 0.1:g} {middle + lower + 6.2:g} "
                    f"{half * 0.3:g} {middle + lower + 4.5:g}"
                ),
                stroke=self.shadow,
                width=2,
                opacity=0.22,
            )

    def draw_dimples(self, lips, sides=BOTH):
        if self.face.dimples and sides:
            half, middle = lips.half, lips.middle
            self.path(
                self.wrap(
                    " ".join(
                        f"M {side * (half + 8):g} {middle - 10:g} "
                        f"C {side * (half + 12):g} {middle - 5:g} {side * (half + 12):g} {middle + 1:g} "
                        f"{side * (half + 8):g} {middle + 5:g}"
                        for side in sides
                    ),
                    2,
                ),
                stroke=self.shadow,
                width=2,
                opacity=0.5,
            )

    def round_mouth(self, lips, gape, fullness=0.74, strength=None):
        """A mouth that calls or sings."""
        self.open_lips(lips, gape, fullness, strength)
        self.upper_teeth(lips, 6.5)
        self.ellipse(*self.on_head(0, lips.middle + gape + 2, 3), lips.half * 0.5, 6.5, "#E8607C")
        self.own_teeth(lips.middle)
        self.end()

    def open_lips(self, lips, gape, fullness=0.74, strength=None):
        """gape = how far they are apart, fullness = of the lower curve. Until end(), only what lies inside is seen."""
        half, middle, left, right, touch = lips.half, lips.middle, lips.left, lips.right, lips.upper * 0.1
        floor = middle + gape
        bottom = floor + lips.lower * 0.62
        self.path(
            self.on_lips(
                self.upper_edge(lips)
                + f" C {half * 0.94:g} {floor - gape * 0.3:g} {half * fullness:g} {bottom:g} 0 {bottom:g} "
                f"C {-half * fullness:g} {bottom:g} {-half * 0.94:g} {floor - gape * 0.3:g} {-half:g} {left:g} Z"
            ),
            self.lip,
            strength or (0.8 if self.look.man else 1),
        )
        inside = self.on_lips(
            f"M {-half * 0.88:g} {left + 1:g} C {-half * 0.5:g} {middle - touch:g} {-half * 0.2:g} {middle + 0.2:g} "
            f"0 {middle + 0.6:g} "
            f"C {half * 0.2:g} {middle + 0.2:g} {half * 0.5:g} {middle - touch:g} {half * 0.88:g} {right + 1:g} "
            f"C {half * 0.84:g} {floor - gape * 0.42:g} {half * fullness * 0.84:g} {floor:g} 0 {floor:g} "
            f"C {-half * fullness * 0.84:g} {floor:g} {-half * 0.84:g} {floor - gape * 0.42:g} "
            f"{-half * 0.88:g} {left + 1:g} Z"
        )
        self.path(inside, "#4A1030")
        self.clip(inside)

    def upper_teeth(self, lips, down):
        half, middle = lips.half, lips.middle
        edge = middle + down
        self.path(
            self.on_lips(
                f"M {-half:g} {middle - 12:g} L {half:g} {middle - 12:g} L {half * 0.9:g} {edge - 3:g} "
                f"C {half * 0.4:g} {edge:g} {-half * 0.4:g} {edge:g} {-half * 0.9:g} {edge - 3:g} Z"
            ),
            "#FFFDFB",
        )

    def own_teeth(self, middle):
        """What is special about the artist's teeth."""
        if self.face.teeth == "gap":
            self.path(self.on_lips(f"M 0 {middle - 2:g} L 0 {middle + 6.2:g}"), stroke="#4A1030", width=2.2)
        if self.face.teeth == "front":
            self.path(
                self.on_lips(
                    f"M -6 {middle - 2:g} L -5.6 {middle + 9.5:g} L 5.6 {middle + 9.5:g} L 6 {middle - 2:g} Z"
                ),
                "#FFFDFB",
            )
            self.path(
                self.on_lips(
                    f"M 0 {middle:g} L 0 {middle + 9:g} M -6.6 {middle + 1:g} L -6 {middle + 9:g} "
                    f"M 6.6 {middle + 1:g} L 6 {middle + 9:g}"
                ),
                stroke=self.lip_line,
                width=1.1,
                opacity=0.4,
            )

    # ---- beards
    def draw_beard(self, kind):
        hair = self.look.brow or self.hair
        face = self.face
        middle = face.mouth[1]
        low = face.length
        if kind == "long":
            return self.longbeard()
        if kind == "mous":
            return self.moustache(darker(hair, 0.25), 0.74)
        colour = (
            darker(hair, 0.30 if brightness(hair) < 0.5 else 0.12)
            if kind != "stubble"
            else mix(self.shadow, self.hair, 0.4)
        )
        self.clip(self.face_edge)
        top = middle - 13.5
        full = (
            f"M -96 -24 L {-face.cheek:g} -22 C {-face.cheek:g} 0 {-face.cheek + 6:g} 22 {-face.jaw + 2:g} "
            f"{top - 14:g} "
            f"C -46 {top - 5:g} -34 {top - 2:g} -24 {top:g} C -16 {top - 2:g} -8 {top - 3:g} 0 {top - 0.5:g} "
            f"C 8 {top - 3:g} 16 {top - 2:g} 24 {top:g} "
            f"C 34 {top - 2:g} 46 {top - 5:g} {face.jaw - 2:g} {top - 14:g} "
            f"C {face.cheek - 6:g} 22 {face.cheek:g} 0 {face.cheek:g} -22 L 96 -24 L 96 {low + 24:g} L -96 "
            f"{low + 24:g} Z"
        )
        goatee = (
            f"M -25 {middle - 4:g} C -25 {middle - 13:g} -14 {middle - 16:g} 0 {middle - 14:g} "
            f"C 14 {middle - 16:g} 25 {middle - 13:g} 25 {middle - 4:g} C 27 {middle + 13:g} 22 {low - 5:g} "
            f"14 {low + 8:g} "
            f"L -14 {low + 8:g} C -22 {low - 5:g} -27 {middle + 13:g} -25 {middle - 4:g} Z"
        )
        shape = self.wrap(goatee if kind == "goatee" else full)
        self.path(
            shape,
            (
                self.linear(
                    [(0, colour, 0.35), (0.35, colour, 0.9), (1, darker(colour, 0.35), 0.96)], 0, -24, 0, low, True
                )
                if kind != "stubble"
                else self.linear([(0.4, colour, 0), (0.78, colour, 0.22), (1, colour, 0.40)], 0, 0, 0, low, True)
            ),
        )
        self.end()
        if kind in ("full", "goatee") and self.look.moustache:
            self.moustache(lighter(colour, 0.08))

    def moustache(self, colour, size=1):
        top = self.face.mouth[1] - 10.5
        self.path(
            self.wrap(
                moved(
                    "M 0 50 C -7 45 -19 46 -27 54 C -31 61 -34 60 -37 57 C -35 67 -25 68 -18 62 "
                    "C -11 58 -5 56 0 55 C 5 56 11 58 18 62 C 25 68 35 67 37 57 C 34 60 31 61 27 54 "
                    "C 19 46 7 45 0 50 Z",
                    lambda x, y: (x * (0.3 + 0.7 * size), top + (y - 53) * size),
                ),
                5,
            ),
            colour,
        )

    def longbeard(self):
        """A beard that leaves the face: drawn over chin and neck."""
        face = self.face
        colour = self.look.brow or self.hair
        length = face.length + self.look.beard_length
        wrap = self.wrap
        dark = darker(colour, 0.3)
        wide = face.cheek + 3
        jaw = max(face.jaw, 58) + 4
        lip = face.mouth[1] - 13.5
        self.path(
            wrap(
                f"M {-wide:g} -26 L {-wide + 7:g} -24 C {-wide + 8:g} 0 {-wide + 12:g} 20 {-52:g} {lip - 16:g} "
                f"C -45 {lip - 6:g} -34 {lip - 1:g} -24 {lip + 1:g} C -16 {lip - 1:g} -8 {lip - 2:g} 0 {lip:g} "
                f"C 8 {lip - 2:g} 16 {lip - 1:g} 24 {lip + 1:g} C 34 {lip - 1:g} 45 {lip - 6:g} {52:g} {lip - 16:g} "
                f"C {wide - 12:g} 20 {wide - 8:g} 0 {wide - 7:g} -24 L {wide:g} -26 C {wide + 3:g} 20 "
                f"{wide - 1:g} 60 {jaw:g} 84 "
                f"C {jaw - 9:g} 110 24 {length - 2:g} 4 {length:g} C -20 {length - 2:g} {-jaw + 9:g} 110 {-jaw:g} 84 "
                f"C {-wide + 1:g} 60 {-wide - 3:g} 20 {-wide:g} -26 Z"
            ),
            self.linear([(0, dark, 0.5), (0.3, colour), (1, darker(colour, 0.28))], 0, -24, 0, length, True),
        )
        for wide in (-46, -30, -14, 2, 18, 34, 48):
            self.path(
                wrap(
                    f"M {wide:g} {78 - abs(wide) * 0.5:g} "
                    f"C {wide * 1.02 + 3:g} {92:g} {wide * 0.8:g} {length - 34:g} {wide * 0.55:g} "
                    f"{length - 14 - abs(wide) * 0.4:g}"
                ),
                stroke=dark,
                width=1.8,
                opacity=0.5,
            )
        self.moustache(lighter(colour, 0.25))
