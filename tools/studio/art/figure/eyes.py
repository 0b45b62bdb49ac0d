"""Eyes, open and shut, and glasses."""

import math
from dataclasses import dataclass

from figure.head import Head
from pen import BOTH, INK, brightness, darker, lighter, mix, moved, smooth, xy


@dataclass
class Eye:
    """Its measures from its middle, the outer corner at the right: on_eye() puts it on the face."""

    side: int
    half: float  # of the width
    above: float  # how far it opens upwards
    below: float
    peak: float  # where the upper lid is highest
    line: str  # the colour of lashes and edges

    def __post_init__(self):
        half, above, below, peak = self.half, self.above, self.below, self.peak
        self.lid = [
            (-half, 3),
            (-half + (peak + half) * 0.40, -above * 0.74),
            (peak, -above),
            (half - (half - peak) * 0.42, -above * 0.72),
            (half, -1),
        ]
        self.floor = [(half, -1), (half * 0.62, below * 0.62), (0, below), (-half * 0.62, below * 0.72), (-half, 3)]


def line_through(points):
    return f"M{xy(points[0])}" + smooth(points)


def and_back(points):
    """From the end of such a line to its beginning."""
    return f"L{xy(points[-1])}" + smooth(points[::-1]) + "Z"


class Eyes(Head):
    def draw_eye(self, side):
        look, (half, above, below) = self.look, self.face.eye
        if look.glasses == "dark":
            return
        below *= look.lids * dict(smile=0.9, grin=0.78).get(look.mouth, 1)
        line = darker(self.hair if brightness(self.hair) < 0.45 else (look.brow or self.hair), 0.8)
        eye = Eye(side, half, above * look.lids, below, self.face.peak * half, line)
        if look.closed == 2:
            self.sing_with(eye)
        elif look.closed or look.wink == side:
            self.laugh_with(eye)
        else:
            self.draw_eye_shadow(eye)
            self.draw_eyeball(eye)
            self.draw_lashes(eye)
            self.draw_lids(eye)

    def on_eye(self, eye, path):
        face = self.face
        return moved(
            path,
            lambda x, y: self.on_head(eye.side * (face.apart + x), face.level + y - face.slant * x / eye.half),
        )

    def draw_eye_shadow(self, eye):
        if self.look.eye_shadow:
            half, above = eye.half, eye.above
            self.path(
                self.on_eye(
                    eye,
                    f"M {-half:g} 0 "
                    f"C {-half * 0.75:g} {-above - 7:g} {half * 0.5:g} {-above - 11:g} {half * 1.5:g} "
                    f"{-above * 0.5 - 6:g} "
                    f"C {half * 1.25:g} -6 {half * 1.1:g} 0 {half:g} 1 L 4 {-above + 2:g} Z",
                ),
                self.look.eye_shadow,
                0.45,
            )

    def draw_eyeball(self, eye):
        """The white, the iris that looks somewhere, and the shade of the upper lid."""
        white = self.on_eye(eye, line_through(eye.lid) + smooth(eye.floor) + "Z")
        self.path(white, mix("#FFFFFF", self.shade, 0.10))
        self.clip(white)
        side, (gaze_x, gaze_y) = eye.side, self.look.gaze
        x, y = self.on_head(
            side * self.face.apart + gaze_x + side * eye.peak * 0.12,
            self.face.level + gaze_y + (eye.below - eye.above) * 0.5 + 1.2,
        )
        size = self.face.iris / 13.8
        self.draw_iris(x, y, size, math.cos(self.turned + side * 0.22))
        half, above = eye.half, eye.above
        self.path(
            self.on_eye(
                eye,
                f"M{-half - 4:.1f} {-above - 8:.1f}L{half + 8:g} {-above - 8:g}"
                + and_back([(u, v + 5) for u, v in eye.lid]),
            ),
            darker(self.deep, 0.4),
            0.34,
        )
        self.end()
        self.ellipse(x - 4.4 * size, y - 4.6 * size, 3.7 * size, 4.2 * size)
        self.ellipse(x + 4.6 * size, y + 4.8 * size, 1.9 * size, fill="#fff", opacity=0.9)

    def draw_iris(self, x, y, size, narrow):
        """narrow = the share of its width that a turned head shows."""
        colour, radius, wide = self.look.iris, self.face.iris, narrow * size
        self.ellipse(
            x,
            y,
            radius * narrow,
            radius * 1.1,
            self.linear([(0, darker(colour, 0.82)), (0.42, darker(colour, 0.30)), (1, lighter(colour, 0.30))]),
            1,
            f'stroke="{darker(colour, 0.7)}" stroke-width="1.4"',
        )
        self.path(
            f"M{x - 8 * wide:.1f} {y + 6 * size:.1f}"
            f"C{x - 5 * wide:.1f} {y + 13 * size:.1f} {x + 5 * wide:.1f} {y + 13 * size:.1f} "
            f"{x + 8 * wide:.1f} {y + 6 * size:.1f}"
            f"C{x + 4 * wide:.1f} {y + 9 * size:.1f} {x - 4 * wide:.1f} {y + 9 * size:.1f} "
            f"{x - 8 * wide:.1f} {y + 6 * size:.1f}Z",
            lighter(colour, 0.65),
            0.9,
        )
        self.ellipse(x, y, 5.4 * wide, 6.2 * size, INK)

    def draw_lashes(self, eye):
        """The dark edge of the upper lid, thicker towards its outer corner, and single lashes, bent upwards."""
        half, above, lid = eye.half, eye.above, eye.lid
        thick, lashes = self.face.liner, self.face.lashes
        edge = [
            (-half - 0.6, 4),
            (lid[1][0] - 0.8, lid[1][1] - thick * 0.62),
            (eye.peak, -above - thick),
            (lid[3][0] + 1.6, lid[3][1] - thick * 1.15),
            (half + (8.5 if lashes == 1 else 3), -(7.5 if lashes == 1 else 3.2)),
        ]
        self.path(self.on_eye(eye, line_through(edge) + and_back(lid)), eye.line)
        if lashes > 1:
            self.path(
                self.on_eye(
                    eye,
                    "".join(
                        f"M {x:g} {y:g} "
                        f"C {x + length * 0.5:g} {y - 0.5:g} {x + length * 0.9:g} {y - height * 0.4:g} "
                        f"{x + length:g} {y - height:g} "
                        f"C {x + length * 1.05:g} {y - height * 0.2:g} {x + length * 0.8:g} {y + 2.2:g} "
                        f"{x + 1.5:g} {y + 3:g} Z"
                        for x, y, length, height in (
                            (half * 0.45, -above * 0.72 - thick, 6.5, 7),
                            (half * 0.74, -above * 0.5 - thick, 8.5, 6.5),
                            (half * 0.98, -5, 9, 5),
                        )[3 - lashes :]
                    ),
                ),
                eye.line,
            )

    def draw_lids(self, eye):
        """The edge of the lower lid, the fold of the upper one, and what a short night leaves."""
        half, below = eye.half, eye.below
        self.path(self.on_eye(eye, line_through(eye.floor[:4])), stroke=eye.line, width=1.4, opacity=0.5)
        if self.face.fold == "hood":
            self.draw_hood(eye)
        elif self.face.fold != "none":
            self.draw_fold(eye, 2.8 if self.face.fold == "low" else 6)
        if self.face.bags:
            self.path(
                self.on_eye(
                    eye,
                    f"M {-half * 0.8:g} {below + 3:g} "
                    f"C {-half * 0.3:g} {below + 9:g} {half * 0.4:g} {below + 9:g} {half * 0.9:g} {below + 2:g}",
                ),
                stroke=self.shadow,
                width=1.8,
                opacity=0.45 * self.face.bags,
            )

    def draw_hood(self, eye):
        half, above, thick = eye.half, eye.above, self.face.liner
        hood = [
            (-half - 2, 0),
            (-half * 0.5, -above * 0.86 - thick),
            (eye.peak, -above - thick * 0.9),
            (half * 0.62, -above * 0.62 - thick),
            (half + 8, 3),
        ]
        edge = line_through(hood)
        self.path(self.on_eye(eye, edge + and_back([(u, v - 7.5) for u, v in hood])), mix(self.skin, self.shade, 0.5))
        self.path(self.on_eye(eye, edge), stroke=self.deep, width=1.7, opacity=0.65)

    def draw_fold(self, eye, gap):
        lid, thick = eye.lid, self.face.liner
        fold = [
            (lid[1][0] - 2, lid[1][1] - thick - gap * 0.7),
            (eye.peak, -eye.above - thick - gap),
            (lid[3][0] + 3, lid[3][1] - thick - gap),
            (eye.half + 4, -thick - gap * 0.9),
        ]
        self.path(self.on_eye(eye, line_through(fold)), stroke=self.deep, width=1.7, opacity=0.6)

    def sing_with(self, eye):
        """The lids are lowered."""
        half = eye.half
        self.path(
            self.on_eye(
                eye,
                f"M {-half:g} -2 C {-half * 0.7:g} -16 {half * 0.55:g} -18 {half * 1.12:g} -4 "
                f"C {half * 0.75:g} 8 {-half * 0.5:g} 9 {-half:g} -2 Z",
            ),
            mix(self.look.eye_shadow or self.shade, self.skin, 0.3),
            0.5,
        )
        self.path(
            self.on_eye(
                eye,
                f"M {-half - 0.5:g} -1 C {-half * 0.5:g} 9.5 {half * 0.55:g} 10 {half * 1.16:g} -5 "
                f"C {half * 1.12:g} 1 {half * 0.95:g} 6 {half * 0.7:g} 8.6 "
                f"C {half * 0.25:g} 13 {-half * 0.6:g} 10.5 {-half - 0.5:g} -1 Z",
            ),
            eye.line,
        )
        if self.face.lashes:
            lashes = f"M {half * 0.7:g} 6 L {half * 1.1:g} 11.5 M {half * 0.98:g} 1 L {half * 1.42:g} 4.5"
            self.path(self.on_eye(eye, lashes), stroke=eye.line, width=2.2)

    def laugh_with(self, eye):
        """Shut: a bow that bends upwards."""
        half = eye.half
        bow = (
            f"M {-half:g} 4 C {-half * 0.68:g} -8 {half * 0.55:g} -10 {half * 1.08:g} 2 "
            f"C {half * 0.55:g} -3 {-half * 0.5:g} -3 {-half:g} 4 Z"
        )
        self.path(self.on_eye(eye, bow), eye.line)
        if self.face.lashes:
            wing = f"M {half * 0.66:g} -2 L {half * 1.36:g} -6 L {half * 1.08:g} 3 Z"
            self.path(self.on_eye(eye, wing), eye.line)

    def draw_glasses(self):
        face = self.face
        colour = self.look.frame or self.rim[0]
        kind = self.look.glasses
        own = self.look.frame is not None
        edge = lighter(colour, 0.08 if own else 0.45)
        apart = face.apart + 0.5
        placed = lambda side: lambda x, y: self.on_head(side * (apart + x), face.level + y, 8)
        shape = dict(
            cat="M -25 -14 C -8 -20 14 -20 30 -17 C 29 6 20 20 2 20 C -16 20 -25 8 -25 -14 Z",
            round="M -26 1 C -26 -29 27 -29 27 1 C 27 30 -26 30 -26 1 Z",
            dark="M -27 -15 C -8 -20 14 -20 31 -17 C 33 4 24 21 4 21 C -16 21 -27 8 -27 -15 Z",
            square="M -26 -14 C -10 -17 14 -17 29 -14 C 30 4 28 16 22 17 C 8 19 -8 19 -20 17 C -26 15 -27 2 -26 -14 Z",
            half="M -25 4 L 27 4 C 28 18 18 25 2 25 C -14 25 -26 18 -25 4 Z",
        )[kind]
        for side in BOTH:
            glass = moved(shape, placed(side))
            self.path(
                glass,
                (
                    self.linear([(0, "#171026"), (0.55, "#2A1C46"), (1, darker(self.rim[1], 0.25))])
                    if kind == "dark"
                    else self.linear([(0, "#E6F2FF" if own else colour, 0.10 if own else 0.22), (1, self.rim[1], 0.06)])
                ),
            )
            self.path(glass, stroke=edge, width=3)
            self.path(
                moved(
                    "M -14 -10 L -4 -14 L -16 8 L -20 4 Z",
                    lambda x, y: self.on_head(apart * side + x, face.level + y, 8),
                ),
                "#fff",
                0.35,
            )
        bridge = apart - 24
        self.path(
            self.wrap(
                f"M {-bridge:g} {face.level - 6:g} "
                f"C -5 {face.level - 11:g} 5 {face.level - 11:g} {bridge:g} {face.level - 6:g}",
                12,
            ),
            stroke=edge,
            width=3,
        )
