"""The head of an artist: its planes, and what lies on them.

A face is a set of measures on a flat plan: x from its middle, y down from the eyes; the crown lies at -122, an ordinary
chin at 97. on_head() wraps the plan round an ellipsoid, so that one face serves every turn and nod of the head, and the
marks, beards and glasses follow the features wherever these lie.
"""

import math
import re

from figure.palette import Palette
from pen import BOTH, darker, lighter, mix, moved, smooth, star, xy


class Head(Palette):
    def __init__(self, look):
        super().__init__(look)
        self.face = look.face
        self.turned, self.nodded = math.radians(look.turn), math.radians(look.nod)

    def on_head(self, x, y, up=0):
        depth = math.sqrt(max(0, 1 - (x / 90) ** 2)) * 56 * math.sqrt(max(0.05, 1 - (y / 160) ** 2)) + up
        return (
            x * math.cos(self.turned) + depth * math.sin(self.turned),
            y * math.cos(self.nodded) - depth * math.sin(self.nodded) * 0.55,
        )

    def wrap(self, path, up=0):
        return moved(path, lambda x, y: self.on_head(x, y, up))

    def head_outline(self):
        """Down one side and up the other: crown, temple, cheekbone, corner of the jaw, chin."""
        face, turn = self.face, math.sin(self.turned)
        cheek, jaw, low = (face.cheek, face.cheek_at), (face.jaw, face.jaw_at), face.length
        dx, dy = face.chin * 1.1 - cheek[0], low - cheek[1]
        length = math.hypot(dx, dy)
        dx, dy = dx / length, dy / length  # the way of the jaw, which bends at its corner
        above = math.hypot(cheek[0] - jaw[0], jaw[1] - cheek[1]) * 0.42
        below = math.hypot(jaw[0] - face.chin, low - jaw[1]) * 0.40
        side = [
            (cheek[0] - 0.5, cheek[1] + (jaw[1] - cheek[1]) * 0.38),
            (jaw[0] - dx * above, jaw[1] - dy * above),
            jaw,
            (jaw[0] + dx * below, jaw[1] + dy * below),
            (face.chin * 1.5 + 3, low),
            (0, low - (3 if face.cleft else 0)),
        ]
        skull = "M0 -122" + smooth([(0, -122), (38, -114), (66, -84), (face.temple, -40), cheek])
        half = [tuple(map(float, point)) for point in re.findall(r"(-?[\d.]+) (-?[\d.]+)", skull)] + side
        whole = half + [(-x, y) for x, y in half[-2::-1]]

        def turned(point):
            x, y = point
            down = max(0, (y - 6) / 92)
            nearer = 1 - 0.05 * abs(turn) * (1 if x * turn > 0 else 0.3)
            return f"{x * nearer + turn * (31 * down * down + 5):.1f} {y:.1f}"

        curves = ("C" + " ".join(map(turned, whole[i : i + 3])) for i in range(1, len(whole), 3))
        return "M" + turned(whole[0]) + "".join(curves) + "Z"

    def draw_face(self):
        face, wrap, skin, shade = self.face, self.wrap, self.skin, self.shade
        self.face_edge = self.head_outline()
        low = face.length
        for side in BOTH:
            if side * self.turned <= 0.12:
                self.ear(side)
        self.path(
            self.face_edge,
            self.linear([(0, mix(skin, shade, 0.35)), (0.5, skin), (1, mix(skin, shade, 0.10))], 0, -122, 0, low, True),
        )
        self.clip(self.face_edge)
        cheek, jaw = face.cheek, face.jaw  # the side in the shadow, the side in the light
        self.path(
            wrap(
                f"M 96 -70 C {cheek - 6:g} -44 {cheek - 11:g} -16 {cheek - 12:g} 6 "
                f"C {cheek - 14:g} 22 {jaw:g} 34 {jaw - 6:g} 48 "
                f"C {jaw - 14:g} 64 27 {low - 20:g} 10 {low + 11:g} L 110 {low + 11:g} Z"
            ),
            shade,
            0.72,
        )
        self.path(
            wrap(
                f"M -96 -70 C {-cheek - 1:g} -40 {-cheek + 1:g} -10 {-cheek + 3:g} 10 "
                f"C {-cheek + 5:g} 30 {-jaw - 4:g} 48 {-jaw + 9:g} 62 "
                f"C {-jaw + 15:g} 72 -28 {low - 15:g} -14 {low - 5:g} L -60 {low + 13:g} L -116 20 Z"
            ),
            shade,
            0.30,
        )
        for side in BOTH:
            x, y = self.on_head(side * (face.apart + 11), face.level + 29)
            red = self.look.blush or ("#E0225E" if self.dark_skin else "#FF3F68")
            opacity = (
                face.flush
                * (0.20 if self.look.man else 0.34)
                * (0.8 if self.dark_skin else 1)
                * (0.25 if self.look.film else 1)
            )
            self.ellipse(x, y, 24, 15, self.radial([(0, red, opacity), (1, red, 0)]))
            if face.hollow:
                x, y = self.on_head(side * (cheek + jaw - 22) * 0.5, (face.mouth[1] + 26) * 0.5)
                self.spot(
                    x,
                    y,
                    34,
                    15,
                    side * -48,
                    self.shadow if self.dark_skin else mix(self.shade, self.deep, 0.2),
                    (0.5 if self.dark_skin else 0.55) * face.hollow,
                )
            if face.deep:
                x, y = self.on_head(side * (face.apart - 5), face.level - 11)
                self.ellipse(
                    x,
                    y,
                    27,
                    19,
                    self.radial(
                        [(0, self.shadow, 0.42 * face.deep), (0.5, self.shadow, 0.3 * face.deep), (1, self.shadow, 0)]
                    ),
                )
        left, right = self.rim
        self.path(
            self.face_edge,
            stroke=self.linear([(0, left, 0.75), (0.16, left, 0), (0.86, right, 0), (1, right, 0.95)], 0, 0, 1, 0),
            width=9,
        )
        self.end()
        if face.cleft:
            self.path(
                wrap(f"M 0 {low - 14:g} C -1.5 {low - 10:g} 1 {low - 7:g} 0 {low - 2:g}", 4),
                stroke=self.shadow,
                width=2,
                opacity=0.5,
            )
        if face.age:
            self.lines(face.age)
        self.draw_nose()
        if self.look.beard:
            self.draw_beard(self.look.beard)
        before = len(self.elements), len(self.definitions)
        self.draw_mouth()
        self.lips = range(before[0], len(self.elements)), range(before[1], len(self.definitions))
        self.draw_marks()
        for side in BOTH:
            self.draw_eye(side)
        for side in BOTH:
            self.draw_brow(side)
        if self.look.glasses:
            self.draw_glasses()

    def ear(self, side):
        size = self.face.ears
        turn = math.sin(self.turned)
        x = side * (self.face.cheek - 2) * (1 - 0.015 * abs(turn)) + turn * 5
        # the outline's edge
        placed = lambda u, v: (x + side * u * 0.8 * size, v * (0.7 + 0.3 * size) + 3)
        self.path(
            moved("M 0 -16 C 8 -26 19 -20 18 -6 C 17 10 10 26 2 26 C -3 24 -4 10 0 -16 Z", placed),
            mix(self.skin, self.shade, 0.6),
        )
        self.path(
            moved("M 5 -10 C 11 -14 14 -8 12 0 C 10 8 7 12 5 14", placed), stroke=self.deep, width=1.6, opacity=0.45
        )
        if self.look.earring:
            self.draw_earring(x + side * 7, 27, side)

    def draw_earring(self, x, y, side):
        kind = self.look.earring
        colour = lighter(self.rim[0], 0.35)
        self.draw_kind("earring", kind, x, y, side, colour)

    def earring_drop(self, x, y, side, colour):
        self.path(f"M{x:.1f} {y:.1f}l0 12", stroke="#EEF0FF", width=1.6)
        self.path(star(x, y + 20, 9, 3.8, 4), colour)

    def earring_hoop(self, x, y, side, colour):
        self.ellipse(x, y + 12, 11, 13, "none", 1, 'stroke="#FFE2A0" stroke-width="3.2"')

    def earring_stud(self, x, y, side, colour):
        self.ellipse(x, y, 3.6, fill=colour)

    def earring_bar(self, x, y, side, colour):
        self.path(f"M{x:.1f} {y:.1f}l{side * 2:.1f} 30", stroke=colour, width=3.2)
        self.ellipse(x + side * 2, y + 32, 4, fill="#fff")

    def draw_nose(self):
        half, low, bridge = self.face.nose
        kind = self.face.tip
        wrap, shade, line = self.wrap, self.shade, self.shadow
        top = self.face.level - 4
        length = low - top
        down = lambda share: top + length * share
        out = dict(hump=4.5, broken=3).get(kind, 0)
        snub = kind == "snub"
        drop = dict(hump=3.5, bulb=1.5, snub=-2.5, flat=-1).get(kind, 0)
        self.path(
            wrap(
                f"M 4 {top:g} C {6 + out * 1.5:g} {down(0.3):g} {5 + out:g} {down(0.55):g} {half + 1:g} {down(0.80):g} "
                f"C {half:g} {down(1):g} 4 {down(1):g} 0 {down(1) + drop * 0.5:g} C 5 {down(0.75):g} 5 "
                f"{down(0.38):g} 4 {top:g} "
                "Z",
                9,
            ),
            shade,
            min(1, 0.6 * bridge),
        )
        if bridge > 1.1:
            self.path(
                wrap(
                    f"M 6.5 {top - 7:g} C "
                    f"4 {down(0.12):g} {4 + out * 2.2:g} {down(0.24):g} {5.5 + out * 1.2:g} {down(0.42):g} "
                    f"C {6.5:g} {down(0.6):g} {half * 0.8:g} {down(0.68):g} {half * 0.9:g} {down(0.78):g}",
                    9,
                ),
                stroke=line,
                width=1.7,
                opacity=min(0.75, 0.38 * bridge),
            )
        if kind == "broken":
            self.path(
                wrap(f"M -6 {down(0.30):g} C -1 {down(0.34):g} 4 {down(0.31):g} 7 {down(0.36):g}", 12),
                stroke="#fff",
                width=3.4,
                opacity=0.28,
            )
        elif bridge > 1.1:
            self.path(
                wrap(
                    f"M {-2 + out * 0.3:g} {top + 4:g} "
                    f"C {-2 + out * 0.7:g} {down(0.35):g} -3 {down(0.5):g} -2 {down(0.72):g}",
                    13,
                ),
                stroke="#fff",
                width=3,
                opacity=0.22,
            )
        if half > 11 or kind in ("bulb", "flat"):  # the wings
            for side in BOTH:
                self.path(
                    wrap(
                        f"M {side * half * 0.86:g} {low - 1:g} "
                        f"C {side * (half + 3.4):g} {low - 1.5:g} {side * (half + 3):g} {low - 11:g} "
                        f"{side * (half - 1):g} {low - 12:g}",
                        9,
                    ),
                    stroke=line,
                    width=1.7,
                    opacity=0.5,
                )
        if kind == "bulb":
            self.path(
                wrap(
                    f"M {-half * 0.62:g} {low - 9:g} C {-half * 0.6:g} {low - 1:g} {-half * 0.3:g} {low + 2.5:g} "
                    f"0 {low + 2.5:g} "
                    f"C {half * 0.3:g} {low + 2.5:g} {half * 0.6:g} {low - 1:g} {half * 0.62:g} {low - 9:g}",
                    13,
                ),
                stroke=line,
                width=1.7,
                opacity=0.5,
            )
        nostril = half * 0.86
        self.path(
            wrap(
                f"M {-nostril:g} {low - 5:g} C {-nostril * 0.7:g} {low - 1.5:g} {-nostril * 0.35:g} {low - 2.5:g} "
                f"0 {low - 0.5 + drop:g} "
                f"C {nostril * 0.35:g} {low - 2.5:g} {nostril * 0.7:g} {low - 1.5:g} {nostril:g} {low - 5:g} "
                f"C {nostril * 0.95:g} {low + 0.5:g} {nostril * 0.4:g} {low + 2.5:g} 0 {low + 2.6 + drop:g} "
                f"C {-nostril * 0.4:g} {low + 2.5:g} {-nostril * 0.95:g} {low + 0.5:g} {-nostril:g} {low - 5:g} Z",
                14,
            ),
            self.deep,
            0.62,
        )
        if kind == "flat":
            for side in BOTH:
                x, y = self.on_head(side * half * 0.42, low - 2.2, 13)
                self.ellipse(x, y, half * 0.2, 1.9, darker(self.deep, 0.3), 0.75)
        x, y = self.on_head(-1.5, low - (10.5 if snub else 9.5), 15)
        size = dict(bulb=1.5, snub=1.15, flat=1.3).get(kind, 1)
        self.ellipse(x, y, 2.5 * size * max(1, half / 10), 3.4 * size, "#fff", 0.17 if self.dark_skin else 0.45)

    def draw_brow(self, side):
        face = self.face
        colour = darker(self.look.brow or self.hair, 0.35)
        placed = lambda x, y: self.on_head(side * (face.apart + x), face.level + y)
        lift = dict(smile=1.5, grin=3, open=3.6, sing=3).get(self.look.mouth, 0)  # a brow joins in
        points = [(x, y - lift * (1 - x / 42), thick) for x, y, thick in face.brow]
        x, y, thick = points[0]
        points.insert(0, (x - thick * 0.8, y + 0.6, thick * 0.35))
        top = [(x, y - thick) for x, y, thick in points]
        low = [(x, y + thick) for x, y, thick in points][::-1]
        self.path(moved(f"M{xy(top[0])}" + smooth(top) + f"L{xy(low[0])}" + smooth(low) + "Z", placed), colour, 0.95)
        if self.look.slit == side:
            x, y, thick = points[3]
            self.path(
                moved(
                    f"M {x - 1:g} {y - thick - 3:g} L {x + 4:g} {y - thick - 3:g} L {x + 1:g} {y + thick + 3:g} "
                    f"L {x - 4:g} {y + thick + 3:g} Z",
                    placed,
                ),
                self.skin,
            )

    def lines(self, age):
        """Signs of a life well laughed: folds beside the mouth, fine lines at the eyes, then the forehead."""
        colour = self.shadow
        nose, tip, _ = self.face.nose
        mouth, middle = self.face.mouth[:2]
        apart = self.face.apart
        eye = self.face.eye[0]
        for side in BOTH:
            self.path(
                self.wrap(
                    f"M {side * (nose + 6):g} {tip - 4:g} "
                    f"C {side * (mouth + 5):g} {tip + 3:g} {side * (mouth + 9):g} {middle - 6:g} "
                    f"{side * (mouth + 8):g} {middle + 3:g}",
                    4,
                ),
                stroke=colour,
                width=1.8,
                opacity=0.22 + 0.12 * age,
            )
            self.path(
                self.wrap(
                    f"M {side * (apart - 12):g} 17 C {side * (apart - 4):g} 21 {side * (apart + 6):g} 20 "
                    f"{side * (apart + 15):g} 15"
                ),
                stroke=colour,
                width=1.5,
                opacity=0.2 + 0.1 * age,
            )
            if age > 1:
                self.path(
                    self.wrap(
                        f"M {side * (apart + eye + 5):g} -3 L {side * (apart + eye + 12):g} -8 "
                        f"M {side * (apart + eye + 5):g} 3 "
                        f"L {side * (apart + eye + 13):g} 3.5 M {side * (apart + eye + 4):g} 8 L "
                        f"{side * (apart + eye + 10):g} 13"
                    ),
                    stroke=colour,
                    width=1.4,
                    opacity=0.42,
                )
            if age > 2:
                self.path(
                    self.wrap(
                        f"M {side * (mouth + 4):g} {middle + 6:g} "
                        f"C {side * (mouth + 7):g} {middle + 12:g} {side * (mouth + 7):g} {middle + 18:g} "
                        f"{side * (mouth + 3):g} {middle + 23:g}",
                        3,
                    ),
                    stroke=colour,
                    width=1.6,
                    opacity=0.35,
                )
        if age > 1:
            self.path(
                self.wrap("M -30 -56 C -12 -61 12 -61 30 -56 M -22 -48 C -8 -52 8 -52 22 -48"),
                stroke=colour,
                width=1.4,
                opacity=0.3,
            )

    def draw_marks(self):
        for kind in self.look.marks.split():
            self.draw_kind("mark", kind)

    def mark_freckles(self):
        for x, y in (
            (-50, 23),
            (-43, 28),
            (-36, 23),
            (-29, 29),
            (29, 29),
            (36, 23),
            (43, 28),
            (50, 23),
            (-40, 19),
            (40, 19),
            (-4, 24),
            (6, 21),
        ):
            u, v = self.on_head(x, y)
            self.ellipse(u, v, 1.3, fill=self.deep, opacity=0.5)

    def mark_mole(self):
        u, v = self.on_head(-26, 50)
        self.ellipse(u, v, 1.9, fill=self.deep, opacity=0.9)

    def mark_mole2(self):
        u, v = self.on_head(-44, 17)
        self.ellipse(u, v, 1.8, fill=self.deep, opacity=0.9)

    def mark_gems(self):
        for i, x in enumerate((-54, -46, -37, 37, 46, 54)):
            u, v = self.on_head(x, 18 + (3.4 if i in (1, 4) else 0))
            self.path(f"M{u:.1f} {v - 3:.1f}l2.8 3.4l-2.8 3.4l-2.8 -3.4Z", lighter(self.rim[i > 2], 0.45))
            self.ellipse(u - 0.6, v - 0.8, 0.9)

    def mark_star(self):
        u, v = self.on_head(-46, 28)
        self.path(star(u, v, 8.5, 3.8), self.rim[0])
        u, v = self.on_head(-33, 34)
        self.path(star(u, v, 4, 1.8), "#fff")

    def mark_stripe(self):
        self.path(self.wrap("M 28 22 L 62 12 L 62 18 L 28 28 Z"), self.rim[0], 0.95)
        self.path(self.wrap("M 31 32 L 60 23 L 60 26 L 31 35 Z"), "#fff", 0.95)

    def mark_scar(self):
        self.path(
            self.wrap("M 40 18 L 52 34 M 41 27 L 48 22 M 46 33 L 53 28"),
            stroke=lighter(self.skin, 0.4),
            width=2,
            opacity=0.8,
        )

    def mark_ink(self):
        self.path(self.wrap("M -56 20 C -48 18 -42 24 -38 30 C -44 28 -50 26 -56 20 Z"), "#2A3A8A", 0.8)
        u, v = self.on_head(-36, 37)
        self.ellipse(u, v, 2, fill="#2A3A8A", opacity=0.8)

    def mark_heart(self):
        u, v = self.on_head(-46, 27)
        self.path(
            moved(
                "M 0 6 C -9 0 -7 -7 -3 -6 C -1 -6 0 -4 0 -3 C 0 -4 1 -6 3 -6 C 7 -7 9 0 0 6 Z",
                lambda x, y: (u + x * 1.4, v + y * 1.4),
            ),
            self.rim[0],
        )

    def mark_plaster(self):
        x, y = self.on_head(0, 18, 14)
        colour = lighter(self.rim[0], 0.1)
        self.add(
            f'<g transform="rotate(-6 {x:.1f} {y:.1f})">'
            f'<rect x="{x - 20:.1f}" y="{y - 6.5:.1f}" width="40" height="13" rx="6.5" fill="{colour}"/>'
            f'<path d="M{x - 7:.1f} {y - 6.5:.1f}v13M{x + 7:.1f} {y - 6.5:.1f}v13" '
            f'stroke="{darker(colour, 0.35)}" stroke-width="1.6"/></g>'
        )
