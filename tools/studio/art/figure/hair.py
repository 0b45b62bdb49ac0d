"""Hair: a style has a part behind the body (back_hair_) and one over the face (front_hair_)."""

import math
from dataclasses import dataclass

from artists.groups import GROUP
from figure.mouth import Mouth
from pen import BOTH, brightness, darker, exact, lighter, mix, moved, oval, ring, smooth, spline, strand, xy


# above the forehead
SKULL = (
    "M-76 6"
    + smooth(
        [
            (-76, 6),
            (-86, -24),
            (-85, -64),
            (-68, -104),
            (-38, -128),
            (0, -136),
            (38, -128),
            (68, -104),
            (85, -64),
            (86, -24),
            (76, 6),
        ]
    )
    + "C 75 -14 73 -32 65 -48 C 54 -70 28 -80 0 -80 C -28 -80 -54 -70 -65 -48 C -73 -32 -75 -14 -76 6 Z"
)
CROWN = ring(
    [
        (0, -135),
        (38, -127),
        (68, -103),
        (85, -62),
        (87, -16),
        (80, 26),
        (40, 40),
        (-40, 40),
        (-80, 26),
        (-87, -16),
        (-85, -62),
        (-68, -103),
        (-38, -127),
    ]
)


@dataclass
class Part:
    """A piece of hair: a strand along its spine, a line if it has a width, or else a plain mass."""

    path: str
    tone: int
    width: float = 0
    rim: float = 0
    shine: int = 0
    spine: list = None


class Hair(Mouth):
    """Both parts are built from locks that radiate from the crown or the parting, in four tones, with a ring of light
    and a soft shadow on the face."""

    def mix_tones(self):
        colour = self.hair
        tips = self.look.tips or colour
        low = self.look.tips_from
        light = brightness(colour)

        def paint(change):
            return self.linear([(0, change(colour)), (0.42, change(colour)), (1, change(tips))], 0, -130, 0, low, True)

        sheen = self.look.sheen or GROUP[self.look.group]["sheen"]
        self.sheen = lighter(mix(colour, sheen, 0.50), 0.22) if light < 0.3 else lighter(colour, 0.62)
        shone = lambda tone: mix(tone, self.sheen, 0.20 if light < 0.3 else 0.22)
        self.tones = [
            paint(lambda tone: tone),
            paint(lambda tone: darker(tone, 0.17)),
            paint(shone),
            paint(lambda tone: darker(tone, 0.44)),
        ]
        self.parts = []
        self.tones.append(mix(colour, self.sheen, 0.55))
        self.tones.append(mix(colour, self.sheen, 0.30))
        opacity = 0.62 if light < 0.3 else 0.55
        self.shine = self.radial(
            [
                (0, self.sheen, 0),
                (0.56, self.sheen, 0),
                (0.69, self.sheen, opacity),
                (0.74, self.sheen, opacity * 0.9),
                (0.86, self.sheen, 0),
            ],
            -4,
            -33,
            100,
            True,
        )

    def lock(self, points, width, tone=0, shine=1, root=0.1, tip=0.0, peak=0.5):
        """Lays a strand; shine 1 catches the ring of light, 2 has crisp strands of light as well."""
        self.parts.append(Part(strand(points, width, root, tip, peak), tone, shine=shine, spine=points))

    def mass(self, path, tone=0, rim=0):
        """Lays a plain shape; rim = how wide the light on its edges is."""
        self.parts.append(Part(path, tone, rim=rim))

    def line(self, path, tone, width):
        """Lays a line, as on a curl."""
        self.parts.append(Part(path, tone, width=width))

    def draw_locks(self, cast=False, sway=0):
        """Draws what was laid since the last time; cast: with the shadow of the fringe on the face."""

        def swayed(x, y):
            return x + math.sin(self.turned) * sway, y

        for part in self.parts:
            if not part.width:
                part.path = moved(part.path, swayed)
        if cast:
            self.clip(self.face_edge)
            self.begin(f'transform="translate(4 9)" opacity=".42" fill="{self.shadow}"')
            for part in self.parts:
                if not part.width:
                    self.add(f'<path d="{part.path}"/>')
            self.end()
            self.end()
        self.begin(f'stroke="{darker(self.hair, 0.60)}" stroke-width="1.1" stroke-opacity=".36"')
        for part in self.parts:
            path, tone = part.path, self.tones[part.tone]
            if part.width:
                self.add(
                    f'<path d="{path}" fill="none" stroke="{tone}" stroke-width="{part.width:.1f}" stroke-opacity="1"/>'
                )
            elif part.spine:
                self.add(f'<path d="{path}" fill="{tone}"/>')
                self.draw_shine(part, swayed)
            else:
                self.add(f'<path d="{path}" fill="{tone}" stroke="none"/>')
                if part.rim:
                    self.begin('stroke-opacity="1"')
                    self.rim_light(path, part.rim, 0.85, 0.20)
                    self.end()
        self.end()
        self.parts = []

    def draw_shine(self, part, swayed):
        if part.shine:
            self.add(f'<path d="{part.path}" fill="{self.shine}" stroke="none"/>')
        if part.shine > 1:
            way = spline(part.spine, 12)
            light = strand(way[len(way) // 5 : len(way) * 3 // 5 : 4], 1.5, 0, 0, 0.4)
            self.add(f'<path d="{moved(light, swayed)}" fill="{self.sheen}" stroke="none" opacity=".75"/>')

    def draw_back_hair(self):
        self.draw_kind("back_hair", self.look.back)
        self.draw_locks(sway=-14)

    def draw_front_hair(self):
        self.draw_kind("front_hair", self.look.front)
        if self.look.drape:
            for side in BOTH if self.look.drape == 2 else (self.look.drape_side,):
                self.long_strands(side)
        self.draw_locks(cast=True, sway=8)

    def long_strands(self, side):
        """Over shoulder and chest."""
        low = 55 + 195 * self.look.length
        for x, foot, width, tone, phase in ((93, low - 26, 15, 1, 0.5), (87, low, 15, 0, 0), (80, low - 44, 8, 2, 0.9)):
            way = [
                (side * (x + self.look.wave * math.sin(t * 6.5 + phase)), -50 + (foot + 50) * t)
                for t in (0.25, 0.45, 0.65, 0.85)
            ]
            ends = (side * 50, -110), (side * (x - 9), -50), (side * (x - 14), foot)
            self.lock([*ends[:2], *way, ends[2]], width, tone, 0, 0.1, 0, 0.6)

    def back_hair_long(self):
        low = 50 + 215 * self.look.length
        edge = [
            (0, -135),
            (38, -127),
            (70, -102),
            (87, -58),
            (92, 0),
            (96 + self.look.wave * 0.5, 60),
            (93 - self.look.wave * 0.5, 120),
            (101 + self.look.wave * 0.5, 170),
            (96, low - 30),
        ]
        self.mass(
            "M0 -131" + smooth(edge) + f"L-{exact(edge[-1])}" + smooth([(-x, y) for x, y in edge][::-1]) + "Z", 3, 0
        )
        for side in BOTH:
            self.lock(
                [(side * 50, -30), (side * 66, 60), (side * 58, 140), (side * 70, low - 10)], 26, 1, 0, 0.6, 0, 0.6
            )
            self.lock(
                [
                    (side * 70, -70),
                    (side * (86 + self.look.wave * 0.2), 10),
                    (side * (88 - self.look.wave * 0.5), 90),
                    (side * (98 + self.look.wave * 0.4), 160),
                    (side * 88, low + 8),
                ],
                19,
                0,
                0,
                0.3,
                0,
                0.62,
            )
            self.lock(
                [
                    (side * 80, -30),
                    (side * (95 + self.look.wave * 0.3), 50),
                    (side * (95 - self.look.wave * 0.5), 116),
                    (side * (112 + self.look.wave * 0.5), low - 46),
                ],
                9,
                2,
                0,
                0.2,
            )

    def back_hair_bob(self):
        low = 66 * self.look.length
        self.mass(
            ring(
                [
                    (0, -131),
                    (44, -125),
                    (77, -100),
                    (91, -56),
                    (96, 0),
                    (94, 44),
                    (80, low),
                    (-80, low),
                    (-94, 44),
                    (-96, 0),
                    (-91, -56),
                    (-77, -100),
                    (-44, -125),
                ]
            ),
            3,
        )
        for side in BOTH:
            self.lock(
                [(side * 64, -90), (side * 88, -30), (side * 90, 26), (side * 60, low + 18)], 19, 1, 0, 0.2, 0, 0.62
            )
            self.lock(
                [(side * 66, -94), (side * 94, -30), (side * 100, 24), (side * 82, low + 10)], 12, 0, 0, 0.2, 0, 0.6
            )

    def back_hair_short(self):
        self.mass(CROWN, 3, 6)

    def back_hair_pony(self):
        self.mass(CROWN, 3, 0)
        for i, (far, middle, end) in enumerate(((150, 20, 232), (134, 40, 250), (116, 50, 226), (102, 20, 196))):
            self.lock(
                [
                    (10 * self.look.side, -118),
                    (58 * self.look.side, -160 + i * 7),
                    (far * self.look.side * 0.86, -112 + i * 12),
                    (far * self.look.side, middle - 56),
                    ((far + 10 * math.sin(i)) * self.look.side, middle + 50),
                    ((far - 30) * self.look.side, end - 40),
                ],
                28 - i * 3,
                (1, 0, 2, 1)[i],
                0,
                0.25,
                0.0,
                0.5,
            )

    def back_hair_twin(self):
        self.mass(CROWN, 3, 0)
        for side in BOTH:
            for i, (far, middle, end) in enumerate(((140, 10, 216), (128, 30, 236), (112, 40, 204))):
                self.lock(
                    [
                        (side * 68, -84),
                        (side * 102, -108 + i * 9),
                        (far * side * 0.98, -52 + i * 8),
                        ((far + self.look.wave) * side, middle),
                        ((far + 8 - self.look.wave) * side, middle + 80),
                        ((far - 20) * side, end),
                    ],
                    24 - i * 3,
                    (1, 0, 2)[i],
                    0,
                    0.3,
                    0,
                    0.5,
                )

    def back_hair_buns(self):
        self.mass(CROWN, 3, 0)
        for side in BOTH:
            self.mass(oval(66 * side, -124, 36, 33), 1, 6)
            for i, tone in enumerate((0, 2, 0)):
                self.lock(
                    [
                        (side * (38 + i * 5), -108 - i * 4),
                        (side * (48 + i * 4), -148 + i * 9),
                        (side * (84 - i * 4), -148 + i * 9),
                        (side * (94 - i * 8), -118 - i * 2),
                    ],
                    9,
                    tone,
                    0,
                    0.2,
                )

    def back_hair_puffs(self):
        self.mass(CROWN, 3, 0)
        for side in BOTH:
            self.mass(puff(88 * side, -112, 52, 48, 13), 1, 7)
            self.coils(88 * side, -113, 48, 44, 20)

    def back_hair_topknot(self):
        self.mass(CROWN, 3, 0)
        self.mass(oval(6 * self.look.side, -148, 32, 28), 1, 5)
        for i in range(3):
            self.lock(
                [
                    ((-22 + i * 5) * self.look.side, -134 - i * 3),
                    ((-12 + i * 6) * self.look.side, -170 + i * 10),
                    ((26 - i * 3) * self.look.side, -168 + i * 10),
                    ((36 - i * 7) * self.look.side, -138 - i * 2),
                ],
                9,
                (0, 2, 0)[i],
                0,
                0.2,
            )

    def back_hair_braid(self):
        self.mass(CROWN, 3, 0)
        side = -self.look.side
        self.plait(
            [(side * 70, 30), (side * 86, 76), (side * 84, 130), (side * 74, 190), (side * 70, 240 * self.look.length)],
            19,
        )

    def back_hair_mullet(self):
        self.mass(
            ring(
                [
                    (0, -131),
                    (42, -125),
                    (74, -100),
                    (88, -56),
                    (90, 0),
                    (90, 60),
                    (70, 92),
                    (-70, 92),
                    (-90, 60),
                    (-90, 0),
                    (-88, -56),
                    (-74, -100),
                    (-42, -125),
                ]
            ),
            3,
        )
        for side in BOTH:
            for i, (x, y) in enumerate(((112, 86), (102, 112), (84, 130), (58, 132))):
                self.lock(
                    [(side * 66, -40), (side * 82, 24), (side * (x - 18), 68), (side * x, y)],
                    14,
                    (0, 1, 0, 1)[i],
                    0,
                    0.5,
                )

    def back_hair_afro(self):
        self.mass(puff(0, -58, 120 * self.look.length, 110 * self.look.length, 21), 1, 9)
        self.coils(0, -60, 116 * self.look.length, 104 * self.look.length, 64)

    def back_hair_locs(self):
        low = 40 + 150 * self.look.length
        self.mass(
            ring(
                [
                    (0, -131),
                    (44, -125),
                    (76, -100),
                    (89, -56),
                    (92, 0),
                    (90, 80),
                    (-90, 80),
                    (-92, 0),
                    (-89, -56),
                    (-76, -100),
                    (-44, -125),
                ]
            ),
            3,
        )
        for i, x in enumerate((-112, 112, -94, 94, -76, 76, -58, 58)):
            self.lock(
                [
                    (x * 0.6, -96),
                    (x * 0.86, -20),
                    (x * 0.98, 50),
                    (x * 1.02 + 5 * math.sin(i * 2), low - abs(x) * 0.25),
                ],
                9.5,
                (i // 2) % 2,
                0,
                0.8,
                -0.8,
                0.5,
            )

    def back_hair_braids(self):
        """Two plaits over the shoulders."""
        self.mass(CROWN, 3)
        for side in BOTH:
            self.plait(
                [
                    (side * 72, 30),
                    (side * 92, 70),
                    (side * 98, 120),
                    (side * 92, 180),
                    (side * 88, 214 * self.look.length),
                ],
                17,
            )

    def back_hair_lowtail(self):
        """Tied at the nape, brought forward over one shoulder."""
        self.mass(CROWN, 3)
        for i, (far, y) in enumerate(((96, 232), (106, 214), (86, 204), (98, 190))):
            self.lock(
                [
                    (self.look.side * (56 + i * 3), 20),
                    (self.look.side * (88 + i * 2), 70),
                    (self.look.side * (far + self.look.wave * 0.4), 130),
                    (self.look.side * (far - 8), y * self.look.length),
                ],
                17 - i * 3,
                (1, 0, 2, 0)[i],
                0,
                0.5,
                0,
                0.5,
            )

    def back_hair_cloud(self):
        """Big soft curls to the shoulders."""
        self.mass(puff(0, -10, 134 * self.look.length, 142 * self.look.length, 25), 1, 9)
        self.coils(0, -10, 130 * self.look.length, 138 * self.look.length, 90)

    def back_hair_shag(self):
        """Neck length, flicked out."""
        self.mass(
            ring(
                [
                    (0, -131),
                    (42, -125),
                    (74, -100),
                    (88, -56),
                    (90, 0),
                    (88, 56),
                    (66, 90),
                    (-66, 90),
                    (-88, 56),
                    (-90, 0),
                    (-88, -56),
                    (-74, -100),
                    (-42, -125),
                ]
            ),
            3,
        )
        for side in BOTH:
            for i, (x, y) in enumerate(((104, 58), (100, 86), (86, 108), (66, 118))):
                self.lock(
                    [(side * 60, -60), (side * 84, 0), (side * (x - 16), 48), (side * x, y)],
                    13,
                    (0, 1, 0, 1)[i],
                    0,
                    0.4,
                )

    def back_hair_waves(self):
        """Shoulder length, rolled inward."""
        low = 96 * self.look.length
        self.mass(
            ring(
                [
                    (0, -133),
                    (46, -126),
                    (80, -100),
                    (96, -50),
                    (100, 10),
                    (108, 56),
                    (92, low + 16),
                    (-92, low + 16),
                    (-108, 56),
                    (-100, 10),
                    (-96, -50),
                    (-80, -100),
                    (-46, -126),
                ]
            ),
            3,
        )
        for side in BOTH:
            for i, (x, lower) in enumerate(((70, 0), (84, 16), (98, 4))):
                self.lock(
                    [
                        (side * 60, -90),
                        (side * (x + 4), -30),
                        (side * (x + 14), 20),
                        (side * (x - 4 + i * 6), 62),
                        (side * (x + 8), low + lower),
                        (side * (x - 18), low + 26),
                    ],
                    15 - i * 2,
                    (1, 0, 2)[i],
                    0,
                    0.3,
                    0,
                    0.62,
                )

    def back_hair_lownape(self):
        """Soft bun low on one side."""
        self.mass(CROWN, 3)
        x = -self.look.side * 66
        self.mass(oval(x, 62, 36, 33), 1, 5)
        for i, tone in enumerate((0, 2, 0, 1)):
            self.lock(
                [
                    (x - 30 + i * 6, 66 + i * 4),
                    (x - 24 + i * 9, 34 + i * 8),
                    (x + 14 - i * 2, 36 + i * 9),
                    (x + 30 - i * 6, 64 + i * 4),
                ],
                8,
                tone,
                0,
                0.2,
            )

    def back_hair_none(self):
        pass

    def front_hair_curtain(self):
        self.mass(SKULL, 1, 5)
        for side in BOTH:
            self.lock(
                [(self.look.parting, -130), (side * 42, -122), (side * 74, -88), (side * 80, -24), (side * 77, 44)],
                13,
                1,
            )
            self.lock(
                [(self.look.parting, -130), (side * 38, -118), (side * 70, -82), (side * 77, -24), (side * 84, 30)],
                13,
                0,
                1,
            )
            self.lock(
                [(self.look.parting, -128), (side * 30, -110), (side * 58, -76), (side * 71, -32), (side * 92, 6)],
                13,
                0,
                1,
            )
            self.lock(
                [(self.look.parting, -124), (side * 22, -104), (side * 48, -74), (side * 64, -40), (side * 84, -14)],
                10,
                2,
                0,
            )
            self.lock(
                [(self.look.parting, -120), (side * 14, -100), (side * 38, -74), (side * 55, -48), (side * 70, -30)],
                5,
                1,
            )

    def front_hair_blunt(self):
        self.mass(SKULL, 1, 5)
        for side in BOTH:
            self.lock(
                [(side * 14, -130), (side * 72, -96), (side * 82, -24), (side * 78, 56)], 14, 0, 0, 0.1, 0.2, 0.55
            )
        for i, x in enumerate((-62, 62, -48, 48, -33, 33, -17, 17, 0)):
            self.lock(
                [
                    (self.look.parting + x * 0.1, -131),
                    (x * 0.74 + self.look.parting * 0.4, -108),
                    (x * 1.04, -68),
                    (x * 1.04, -27 + (i * 5 % 3) * 1.6),
                ],
                13.5,
                (1, 1, 0, 0, 0, 0, 0, 0, 2)[i],
                1,
                0.1,
                0.55,
                0.62,
            )
        for side in BOTH:
            self.lock([(side * 40, -116), (side * 74, -74), (side * 77, -14), (side * 70, 40)], 7, 2, 0, 0.1, 0.1)

    def front_hair_hime(self):
        self.mass(SKULL, 1, 5)
        for side in BOTH:
            self.lock([(side * 14, -130), (side * 74, -92), (side * 81, -14), (side * 78, 62)], 17, 1, 0, 0.1, 0.9, 0.5)
            self.lock([(side * 40, -118), (side * 76, -76), (side * 78, -10), (side * 74, 58)], 10, 0, 0, 0.1, 0.9, 0.5)
        for i, x in enumerate((-58, 58, -44, 44, -30, 30, -15, 15, 0)):
            self.lock(
                [(x * 0.1, -131), (x * 0.78, -108), (x * 1.08, -68), (x * 1.06, -29)],
                13,
                (1, 1, 0, 0, 0, 0, 0, 0, 2)[i],
                1,
                0.1,
                0.72,
                0.62,
            )

    def front_hair_swept(self):
        root = -self.look.side * 32
        self.mass(SKULL, 1, 5)
        self.lock(
            [
                (root, -127),
                (-self.look.side * 64, -104),
                (-self.look.side * 80, -58),
                (-self.look.side * 80, -4),
                (-self.look.side * 74, 48),
            ],
            13,
            0,
            1,
        )
        self.lock(
            [
                (root, -124),
                (-self.look.side * 56, -96),
                (-self.look.side * 72, -56),
                (-self.look.side * 74, -14),
                (-self.look.side * 88, 20),
            ],
            9,
            2,
        )
        self.lock(
            [
                (root, -130),
                (self.look.side * 30, -129),
                (self.look.side * 76, -92),
                (self.look.side * 82, -20),
                (self.look.side * 78, 50),
            ],
            16,
            1,
        )
        self.lock(
            [
                (root, -129),
                (self.look.side * 22, -124),
                (self.look.side * 68, -94),
                (self.look.side * 80, -36),
                (self.look.side * 92, 18),
            ],
            17,
            0,
            1,
        )
        self.lock(
            [
                (root, -127),
                (self.look.side * 8, -114),
                (self.look.side * 50, -88),
                (self.look.side * 70, -50),
                (self.look.side * 90, -12),
            ],
            16,
            0,
            1,
        )
        self.lock(
            [
                (root, -124),
                (-self.look.side * 6, -104),
                (self.look.side * 28, -80),
                (self.look.side * 54, -56),
                (self.look.side * 80, -34),
            ],
            12,
            2,
        )
        self.lock(
            [
                (root, -120),
                (-self.look.side * 16, -98),
                (self.look.side * 8, -76),
                (self.look.side * 32, -60),
                (self.look.side * 56, -50),
            ],
            6,
            1,
        )

    def front_hair_wispy(self):
        self.mass(SKULL, 1, 5)
        for side in BOTH:
            self.lock([(side * 8, -131), (side * 72, -96), (side * 82, -20), (side * 78, 56)], 14, 0, 0)
            self.lock([(side * 24, -126), (side * 70, -86), (side * 76, -26), (side * 88, 28)], 9, 2)
        for i, (x, y, width) in enumerate(
            (
                (-58, -14, 10),
                (58, -14, 10),
                (-42, -24, 11),
                (40, -24, 11),
                (-24, -18, 9),
                (20, -26, 11),
                (-3, -16, 8),
            )
        ):
            self.lock(
                [(self.look.parting, -131), (x * 0.72, -108), (x * 1.05, -66), (x * 1.02 + (4 if i % 2 else -4), y)],
                width,
                (1, 1, 0, 0, 0, 0, 2)[i],
                1,
            )

    def front_hair_slick(self):
        self.mass(SKULL, 0, 5)
        hairline = lambda x: -81 + 32 * (abs(x) / 65) ** 2.6
        for i, x in enumerate((-62, 62, -50, 50, -37, 37, -24, 24, -11, 11)):
            self.lock(
                [
                    (x, hairline(x)),
                    (x * 1.04, hairline(x) - 20),
                    (x * 0.78, -112 + abs(x) * 0.12),
                    (self.look.parting * 0.5 + x * 0.25, -132),
                ],
                (1.9, 1.2)[i % 4 > 1],
                1 if brightness(self.hair) > 0.3 else 3,
                0,
                0.1,
            )

    def front_hair_none(self):
        self.mass(SKULL, 0, 5)
        hairline = lambda x: -81 + 32 * (abs(x) / 65) ** 2.6
        for i, x in enumerate((-62, 62, -50, 50, -37, 37, -24, 24, -11, 11)):
            self.lock(
                [
                    (x, hairline(x)),
                    (x * 1.04, hairline(x) - 20),
                    (x * 0.78, -112 + abs(x) * 0.12),
                    (self.look.parting * 0.5 + x * 0.25, -132),
                ],
                (1.9, 1.2)[i % 4 > 1],
                1 if brightness(self.hair) > 0.3 else 3,
                0,
                0.1,
            )
        for side in BOTH:
            self.lock([(side * 56, -72), (side * 80, -42), (side * 79, 6), (side * 90, 54)], 6, 0)
            self.lock([(side * 60, -68), (side * 74, -32), (side * 71, 6), (side * 79, 38)], 3.4, 2)

    def front_hair_comma(self):
        root = -self.look.side * 16
        self.mass(SKULL, 1, 5)
        for x, y, width, tone in ((-78, -10, 12, 1), (-68, -28, 13, 0), (-50, -44, 11, 2)):
            self.lock(
                [
                    (root, -131),
                    (self.look.side * x * 0.74, -118),
                    (self.look.side * x * 1.08, -78),
                    (self.look.side * x * 1.02, y),
                ],
                width,
                tone,
                tone == 0,
            )
        self.lock(
            [(root, -131), (self.look.side * 44, -128), (self.look.side * 80, -90), (self.look.side * 79, -14)], 14, 1
        )
        self.lock(
            [(root, -131), (self.look.side * 36, -126), (self.look.side * 75, -92), (self.look.side * 73, -30)],
            15,
            0,
            1,
        )
        self.lock(
            [
                (root, -130),
                (self.look.side * 24, -124),
                (self.look.side * 62, -94),
                (self.look.side * 60, -50),
                (self.look.side * 34, -25),
            ],
            16,
            0,
            1,
        )
        self.lock(
            [
                (root, -127),
                (self.look.side * 8, -116),
                (self.look.side * 40, -92),
                (self.look.side * 36, -54),
                (self.look.side * 10, -37),
            ],
            11,
            2,
        )

    def front_hair_spiky(self):
        self.mass(SKULL, 1, 5)
        for x, y, tone in ((-56, -140, 1), (-34, -152, 0), (-8, -158, 0), (20, -156, 2), (46, -146, 1)):
            self.lock([(x * 0.3, -96), (x * 0.9, -122), (x * 1.3 + 6, y)], 14, tone, 0, 0.9, 0, 0.35)
        for i, (x, y, width) in enumerate(
            (
                (-80, -2, 13),
                (80, -2, 13),
                (-72, -28, 14),
                (72, -28, 14),
                (-52, -24, 13),
                (56, -30, 14),
                (-30, -34, 14),
                (33, -19, 13),
                (3, -25, 13),
            )
        ):
            self.lock(
                [(self.look.parting, -131), (x * 0.74, -114), (x * 1.1, -72), (x * 0.92 - 8, y)],
                width,
                (1, 1, 0, 0, 0, 0, 0, 2, 0)[i],
                i > 1,
            )

    def front_hair_quiff(self):
        self.mass(SKULL, 3, 5)
        for i, (x, top, width) in enumerate(
            ((-68, -122, 14), (-52, -138, 17), (-32, -149, 19), (-8, -155, 20), (18, -153, 19), (42, -142, 17))
        ):
            self.lock(
                [
                    (self.look.side * (x * 0.88), -70 - (70 - abs(x)) * 0.16),
                    (self.look.side * (x * 1.04 - 10), -106),
                    (self.look.side * (x + 8), top),
                    (self.look.side * (x + 56), top + 22),
                ],
                width,
                (1, 0, 0, 2, 0, 1)[i],
                1 if i in (1, 2, 3, 4) else 0,
                0.35,
            )

    def front_hair_curly(self):
        self.mass(SKULL, 3)
        curls = (
            (-76, -52, 23),
            (76, -52, 23),
            (-70, -84, 26),
            (70, -84, 26),
            (-46, -112, 28),
            (46, -112, 28),
            (0, -123, 30),
            (-24, -98, 25),
            (27, -96, 25),
            (-56, -64, 21),
            (58, -66, 21),
            (-36, -66, 20),
            (3, -80, 23),
            (36, -66, 20),
            (-14, -58, 17),
            (15, -54, 16),
        )
        self.curls(curls)

    def front_hair_afro(self):
        self.mass(
            "M -80 -2 C -98 -46 -86 -96 -42 -116 C -10 -128 30 -128 58 -110 C 90 -86 96 -42 80 -2 "
            "C 78 -20 74 -34 67 -46 C 58 -54 60 -62 50 -64 C 44 -76 32 -72 26 -78 C 16 -86 6 -78 -2 -82 "
            "C -12 -86 -20 -78 -28 -78 C -40 -78 -42 -68 -52 -64 C -62 -60 -60 -52 -67 -46 "
            "C -74 -34 -78 -20 -80 -2 Z",
            1,
        )

    def front_hair_buzz(self):
        self.mass(
            "M -75 -6 C -83 -54 -73 -104 -37 -121 C -12 -129 12 -129 37 -121 C 73 -104 83 -54 75 -6 "
            "C 73 -28 70 -44 61 -57 C 44 -76 24 -81 0 -81 C -24 -81 -44 -76 -61 -57 "
            "C -70 -44 -73 -28 -75 -6 Z",
            0,
            5,
        )
        for y in (0, 9):
            self.lock(
                [(-self.look.side * 72, -52 - y), (-self.look.side * 50, -84 - y), (-self.look.side * 20, -104 - y)],
                1.7,
                2,
                0,
                0.6,
            )

    def front_hair_twists(self):
        self.mass(SKULL, 3)
        for i, (x, y) in enumerate(
            (
                (-76, -26),
                (76, -24),
                (-66, -38),
                (66, -34),
                (-53, -50),
                (54, -44),
                (-39, -58),
                (41, -50),
                (-25, -44),
                (27, -62),
                (-10, -60),
                (9, -42),
            )
        ):
            self.lock(
                [
                    (x * 0.22, -135),
                    (x * 0.80, -121 + abs(x) * 0.12),
                    (x * 1.06, -84 + abs(x) * 0.22),
                    (x * 1.08 + (7 if i % 3 else -3), y),
                ],
                8.6,
                (1, 1, 0, 0, 0, 1, 0, 0, 2, 0, 0, 2)[i],
                1,
                0.6,
                -0.78,
            )

    def front_hair_hitop(self):
        """Tall, flat on top, close at the sides."""
        self.mass(
            "M -75 -6 C -84 -50 -80 -90 -68 -108 C -30 -120 30 -120 68 -108 C 80 -90 84 -50 75 -6 "
            "C 73 -28 70 -44 61 -57 C 44 -76 24 -81 0 -81 C -24 -81 -44 -76 -61 -57 "
            "C -70 -44 -73 -28 -75 -6 Z",
            1,
            4,
        )
        self.mass(
            "M -66 -62 C -78 -84 -84 -124 -82 -156 C -78 -168 -66 -170 -54 -170 "
            "C -20 -176 24 -176 56 -170 C 70 -169 80 -166 82 -154 C 84 -122 78 -84 66 -62 "
            "C 58 -72 50 -70 44 -76 C 34 -80 24 -78 14 -82 C 4 -80 -8 -83 -18 -80 "
            "C -28 -80 -36 -74 -46 -75 C -54 -70 -60 -70 -66 -62 Z",
            0,
            7,
        )
        self.coils(0, -124, 74, 44, 42)

    def front_hair_mohawk(self):
        """Shaved sides, a crest of curls."""
        self.mass(
            "M -75 -6 C -83 -54 -73 -104 -37 -121 C -12 -129 12 -129 37 -121 C 73 -104 83 -54 75 -6 "
            "C 73 -28 70 -44 61 -57 C 44 -76 24 -81 0 -81 C -24 -81 -44 -76 -61 -57 "
            "C -70 -44 -73 -28 -75 -6 Z",
            3,
            4,
        )
        curls = (
            (-34, -118, 22),
            (34, -118, 22),
            (-26, -142, 24),
            (28, -142, 24),
            (0, -156, 25),
            (-38, -96, 19),
            (38, -96, 19),
            (0, -128, 26),
            (-20, -104, 20),
            (20, -106, 20),
            (-30, -78, 15),
            (2, -92, 20),
            (28, -80, 15),
            (-12, -76, 14),
            (12, -70, 14),
        )
        self.curls(curls)

    def front_hair_bowl(self):
        """One clean line round the head."""
        self.mass(SKULL, 1, 5)
        for side in BOTH:
            self.lock([(side * 14, -130), (side * 76, -96), (side * 85, -34), (side * 80, 8)], 17, 1, 0, 0.1, 0.8, 0.5)
        for i, x in enumerate((-70, 70, -56, 56, -42, 42, -28, 28, -14, 14, 0)):
            self.lock(
                [
                    (self.look.parting + x * 0.1, -131),
                    (x * 0.8, -110),
                    (x * 1.08, -68),
                    (x * 1.06, -36 + abs(x) ** 2 * 0.0046),
                ],
                12,
                (1, 1, 0, 0, 0, 0, 0, 0, 0, 0, 2)[i],
                1,
                0.1,
                0.8,
                0.62,
            )

    def front_hair_fall(self):
        """Long fringe over one side of the forehead."""
        root = -self.look.side * 34
        self.mass(SKULL, 1, 5)
        self.lock(
            [
                (root, -127),
                (-self.look.side * 62, -108),
                (-self.look.side * 80, -62),
                (-self.look.side * 81, -6),
                (-self.look.side * 74, 30),
            ],
            14,
            1,
        )
        self.lock(
            [
                (root, -126),
                (-self.look.side * 54, -100),
                (-self.look.side * 72, -58),
                (-self.look.side * 78, -18),
                (-self.look.side * 84, 8),
            ],
            11,
            0,
            1,
        )
        self.lock(
            [
                (root, -131),
                (self.look.side * 34, -132),
                (self.look.side * 80, -92),
                (self.look.side * 84, -20),
                (self.look.side * 76, 52),
            ],
            17,
            1,
        )
        self.lock(
            [
                (root, -130),
                (self.look.side * 26, -128),
                (self.look.side * 74, -90),
                (self.look.side * 82, -30),
                (self.look.side * 86, 34),
            ],
            16,
            0,
            1,
        )
        self.lock(
            [
                (root, -129),
                (self.look.side * 14, -120),
                (self.look.side * 60, -88),
                (self.look.side * 72, -34),
                (self.look.side * 62, 14),
            ],
            17,
            0,
            1,
        )
        self.lock(
            [
                (root, -127),
                (self.look.side * 2, -112),
                (self.look.side * 44, -84),
                (self.look.side * 58, -42),
                (self.look.side * 42, -8),
            ],
            15,
            2,
            1,
        )
        self.lock(
            [
                (root, -123),
                (-self.look.side * 8, -104),
                (self.look.side * 24, -80),
                (self.look.side * 38, -54),
                (self.look.side * 26, -28),
            ],
            9,
            0,
        )

    def front_hair_under(self):
        """What a hat leaves to see."""
        self.mass(SKULL, 1, 4)
        for side in BOTH:
            self.lock([(side * 50, -96), (side * 78, -62), (side * 80, -18), (side * 74, 22)], 9, 0)
            self.lock([(side * 56, -92), (side * 74, -56), (side * 73, -20), (side * 80, 6)], 6, 2)

    def front_hair_finger(self):
        """Flat S-waves against the head."""
        self.mass(SKULL, 1, 5)
        for j in range(4):
            for side in BOTH:
                self.lock(
                    [
                        (self.look.parting, -132 + j * 10),
                        (self.look.parting + side * 24, -112 + j * 8),
                        (side * (44 + j * 2), -116 + j * 12),
                        (side * (62 + j * 2), -84 + j * 10),
                        (side * (70 + j * 2.4), -66 + j * 20),
                        (side * (80 - j), -34 + j * 16),
                    ],
                    10,
                    (0, 2, 0, 1)[j],
                    1,
                    0.3,
                    0,
                    0.5,
                )

    def front_hair_pixie(self):
        """Short, feathered, one side shorter."""
        self.mass(SKULL, 1, 5)
        for i, (x, y, width) in enumerate(
            (
                (-self.look.side * 80, 4, 11),
                (-self.look.side * 70, -26, 12),
                (self.look.side * 82, 18, 13),
                (self.look.side * 78, -6, 14),
                (self.look.side * 88, 2, 9),
                (-self.look.side * 50, -48, 13),
                (self.look.side * 64, -22, 15),
                (-self.look.side * 26, -58, 13),
                (self.look.side * 46, -30, 14),
                (-self.look.side * 2, -56, 13),
                (self.look.side * 24, -42, 13),
            )
        ):
            self.lock(
                [(-self.look.side * 30, -130), (x * 0.6, -124), (x * 1.02, -78), (x, y)],
                width,
                (1, 1, 1, 0, 2, 0, 0, 0, 0, 2, 0)[i],
                i > 3,
            )

    def curls(self, places):
        """Round curls: x, y, radius; back to front."""
        for i, (x, y, size) in enumerate(places):
            self.mass(oval(x, y, size, size * 0.94), (1, 1, 0, 0, 1, 1, 0, 0, 0, 1, 1, 0, 1, 0, 0, 1)[i % 16])
            self.line(
                f"M{x - size * 0.6:.1f} {y + size * 0.1:.1f}"
                f"C{x - size * 0.5:.1f} {y - size * 0.7:.1f} {x + size * 0.4:.1f} {y - size * 0.8:.1f} "
                f"{x + size * 0.6:.1f} {y - size * 0.05:.1f}",
                2,
                size * 0.2,
            )
            self.line(
                f"M{x - size * 0.35:.1f} {y + size * 0.5:.1f}"
                f"Q{x + size * 0.4:.1f} {y + size * 0.75:.1f} {x + size * 0.68:.1f} {y + size * 0.25:.1f}",
                3,
                size * 0.14,
            )

    def coils(self, x, y, rx, ry, count):
        paths = ["", ""]
        for i in range(count):
            angle = i * 2.39996
            far = math.sqrt((i + 0.5) / count) * 0.94
            cx, cy = x + math.cos(angle) * rx * far, y + math.sin(angle) * ry * far
            size = 7 + 2 * math.sin(i * 3)
            paths[i % 3 == 0] += f"M{cx - size:.0f} {cy + size * 0.4:.0f}q{size:.0f} -{size * 1.7:.0f} {size * 2:.0f} 0"
        self.line(paths[0], 3, 3.2)
        self.line(paths[1], 5, 3.6)

    def plait(self, spine, width):
        way = spline(spine, 4)
        for i, ((x, y), (x1, y1)) in enumerate(zip(way, way[1:])):
            thick = width * (1 - 0.45 * i / len(way))
            side = 1 if i % 2 else -1
            self.lock(
                [
                    (x - side * thick * 0.9, y - thick * 0.5),
                    (x + side * thick * 0.45, y + thick * 0.35),
                    (x1 + side * thick * 0.25, y1 + thick * 1.2),
                ],
                thick * 0.66,
                (0, 2)[i % 2],
                0,
                0.4,
                0,
                0.42,
            )


def puff(cx, cy, rx, ry, count):
    """Outline of a round curly mass, in soft scallops."""
    path = ""
    points = [
        (cx + rx * math.cos(2 * math.pi * i / count), cy + ry * math.sin(2 * math.pi * i / count)) for i in range(count)
    ]
    for i in range(count):
        a, b = points[i], points[(i + 1) % count]
        middle_x, middle_y = (a[0] + b[0]) / 2 - cx, (a[1] + b[1]) / 2 - cy
        path += (f"M{xy(a)}" if i == 0 else "") + f"Q{cx + middle_x * 1.18:.1f} {cy + middle_y * 1.18:.1f} {xy(b)}"
    return path + "Z"
