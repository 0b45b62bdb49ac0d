"""Eyes, open and shut, and glasses."""

import math

from figure.head import Head
from pen import BOTH, INK, brightness, darker, lighter, mix, moved, smooth, xy


class Eyes(Head):
    def draw_eye(self, side):
        face = self.face
        half, above, below = face.eye
        wide = self.look.lids
        above *= wide
        below *= wide * dict(smile=0.9, grin=0.78).get(self.look.mouth, 1)
        line = darker(self.hair if brightness(self.hair) < 0.45 else (self.look.brow or self.hair), 0.8)
        if self.look.glasses == "dark":
            return
        on_eye = lambda path: moved(
            path, lambda x, y: self.on_head(side * (face.apart + x), face.level + y - face.slant * x / half)
        )
        peak = face.peak * half
        lid = [
            (-half, 3),
            (-half + (peak + half) * 0.40, -above * 0.74),
            (peak, -above),
            (half - (half - peak) * 0.42, -above * 0.72),
            (half, -1),
        ]
        through = lambda points: smooth(points)
        back = lambda points: f"L{xy(points[-1])}" + smooth(points[::-1])
        if self.look.closed or self.look.wink == side:
            return self.shut(side, on_eye, half, line, self.look.closed == 2)
        if self.look.eye_shadow:
            self.path(
                on_eye(
                    f"M {-half:g} 0 "
                    f"C {-half * 0.75:g} {-above - 7:g} {half * 0.5:g} {-above - 11:g} {half * 1.5:g} "
                    f"{-above * 0.5 - 6:g} "
                    f"C {half * 1.25:g} -6 {half * 1.1:g} 0 {half:g} 1 L 4 {-above + 2:g} Z"
                ),
                self.look.eye_shadow,
                0.45,
            )
        floor = [(half, -1), (half * 0.62, below * 0.62), (0, below), (-half * 0.62, below * 0.72), (-half, 3)]
        white = on_eye(f"M{xy(lid[0])}" + through(lid) + through(floor) + "Z")
        self.path(white, mix("#FFFFFF", self.shade, 0.10))
        self.clip(white)
        gaze_x, gaze_y = self.look.gaze
        iris = face.iris
        x, y = self.on_head(
            side * face.apart + gaze_x + side * peak * 0.12, face.level + gaze_y + (below - above) * 0.5 + 1.2
        )
        narrow = math.cos(self.turned + side * 0.22)
        colour = self.look.iris
        self.ellipse(
            x,
            y,
            iris * narrow,
            iris * 1.1,
            self.linear([(0, darker(colour, 0.82)), (0.42, darker(colour, 0.30)), (1, lighter(colour, 0.30))]),
            1,
            f'stroke="{darker(colour, 0.7)}" stroke-width="1.4"',
        )
        size = iris / 13.8
        self.path(
            f"M{x - 8 * narrow * size:.1f} {y + 6 * size:.1f}"
            f"C{x - 5 * narrow * size:.1f} {y + 13 * size:.1f} {x + 5 * narrow * size:.1f} "
            f"{y + 13 * size:.1f} {x + 8 * narrow * size:.1f} {y + 6 * size:.1f}"
            f"C{x + 4 * narrow * size:.1f} {y + 9 * size:.1f} {x - 4 * narrow * size:.1f} {y + 9 * size:.1f} "
            f"{x - 8 * narrow * size:.1f} {y + 6 * size:.1f}Z",
            lighter(colour, 0.65),
            0.9,
        )
        self.ellipse(x, y, 5.4 * narrow * size, 6.2 * size, INK)
        self.path(
            on_eye(
                f"M{-half - 4:.1f} {-above - 8:.1f}"
                + f"L{half + 8:g} {-above - 8:g}"
                + back([(u, v + 5) for u, v in lid])
                + "Z"
            ),
            darker(self.deep, 0.4),
            0.34,
        )
        self.end()
        self.ellipse(x - 4.4 * size, y - 4.6 * size, 3.7 * size, 4.2 * size)
        self.ellipse(x + 4.6 * size, y + 4.8 * size, 1.9 * size, fill="#fff", opacity=0.9)
        thick = face.liner
        edge = [
            (-half - 0.6, 4),
            (lid[1][0] - 0.8, lid[1][1] - thick * 0.62),
            (peak, -above - thick),
            (lid[3][0] + 1.6, lid[3][1] - thick * 1.15),
        ]
        corner = (half + (8.5 if face.lashes == 1 else 3), -(7.5 if face.lashes == 1 else 3.2))
        self.path(
            on_eye(f"M{xy(edge[0])}" + through(edge + [corner]) + f"L{xy(lid[-1])}" + through(lid[::-1]) + "Z"), line
        )
        if face.lashes > 1:  # single ones, bent upwards
            self.path(
                on_eye(
                    "".join(
                        f"M {x:g} {y:g} "
                        f"C {x + length * 0.5:g} {y - 0.5:g} {x + length * 0.9:g} {y - height * 0.4:g} "
                        f"{x + length:g} {y - height:g} "
                        f"C {x + length * 1.05:g} {y - height * 0.2:g} {x + length * 0.8:g} {y + 2.2:g} "
                        f"{x + 1.5:g} {y + 3:g} "
                        "Z"
                        for x, y, length, height in (
                            (half * 0.45, -above * 0.72 - thick, 6.5, 7),
                            (half * 0.74, -above * 0.5 - thick, 8.5, 6.5),
                            (half * 0.98, -5, 9, 5),
                        )[3 - face.lashes :]
                    )
                ),
                line,
            )
        self.path(on_eye(f"M{xy(floor[0])}" + through(floor[:4])), stroke=line, width=1.4, opacity=0.5)
        # the fold of the lid
        if face.fold == "hood":
            hood = [
                (-half - 2, 0),
                (-half * 0.5, -above * 0.86 - thick),
                (peak, -above - thick * 0.9),
                (half * 0.62, -above * 0.62 - thick),
                (half + 8, 3),
            ]
            self.path(
                on_eye(f"M{xy(hood[0])}" + through(hood) + back([(u, v - 7.5) for u, v in hood]) + "Z"),
                mix(self.skin, self.shade, 0.5),
            )
            self.path(on_eye(f"M{xy(hood[0])}" + through(hood)), stroke=self.deep, width=1.7, opacity=0.65)
        elif face.fold != "none":
            gap = 2.8 if face.fold == "low" else 6
            fold = [
                (lid[1][0] - 2, lid[1][1] - thick - gap * 0.7),
                (peak, -above - thick - gap),
                (lid[3][0] + 3, lid[3][1] - thick - gap),
                (half + 4, -thick - gap * 0.9),
            ]
            self.path(on_eye(f"M{xy(fold[0])}" + through(fold)), stroke=self.deep, width=1.7, opacity=0.6)
        if face.bags:
            self.path(
                on_eye(
                    f"M {-half * 0.8:g} {below + 3:g} "
                    f"C {-half * 0.3:g} {below + 9:g} {half * 0.4:g} {below + 9:g} {half * 0.9:g} {below + 2:g}"
                ),
                stroke=self.shadow,
                width=1.8,
                opacity=0.45 * face.bags,
            )

    def shut(self, side, on_eye, half, line, down):
        if down:  # lids lowered: singing
            self.path(
                on_eye(
                    f"M {-half:g} -2 C {-half * 0.7:g} -16 {half * 0.55:g} -18 {half * 1.12:g} -4 "
                    f"C {half * 0.75:g} 8 {-half * 0.5:g} 9 {-half:g} -2 Z"
                ),
                mix(self.look.eye_shadow or self.shade, self.skin, 0.3),
                0.5,
            )
            self.path(
                on_eye(
                    f"M {-half - 0.5:g} -1 C {-half * 0.5:g} 9.5 {half * 0.55:g} 10 {half * 1.16:g} -5 "
                    f"C {half * 1.12:g} 1 {half * 0.95:g} 6 {half * 0.7:g} 8.6 "
                    f"C {half * 0.25:g} 13 {-half * 0.6:g} 10.5 {-half - 0.5:g} -1 Z"
                ),
                line,
            )
            if self.face.lashes:
                self.path(
                    on_eye(f"M {half * 0.7:g} 6 L {half * 1.1:g} 11.5 M {half * 0.98:g} 1 L {half * 1.42:g} 4.5"),
                    stroke=line,
                    width=2.2,
                )
        else:
            self.path(
                on_eye(
                    f"M {-half:g} 4 C {-half * 0.68:g} -8 {half * 0.55:g} -10 {half * 1.08:g} 2 "
                    f"C {half * 0.55:g} -3 {-half * 0.5:g} -3 {-half:g} 4 Z"
                ),
                line,
            )
            if self.face.lashes:
                self.path(on_eye(f"M {half * 0.66:g} -2 L {half * 1.36:g} -6 L {half * 1.08:g} 3 Z"), line)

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
