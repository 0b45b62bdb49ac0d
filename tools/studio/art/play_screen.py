"""The play screen for the help's pictures: stage, lanes, notes, hits, judgements and the wing gauge.

  screen = PlayScreen("p")                   1136 x 640; the name keeps several in one file apart
  screen.draw_play(notes=[("tap", 0, 0.4)])  a note on the first lane, 0.4 of the way to the line
  screen.draw_wings(568, 96, 3, 0.8)

pages/pieces.py puts what it has drawn (definitions and elements) into a picture of its own.
"""

import math

from panel import Panel, polygon
from pen import BOTH, mix, star, xy

INK, BACK, RAIL, WHITE = "#0B0A1C", "#0A0819", "#2B2858", "#FFFFFF"
PINK, CYAN, GOLD, GREEN, RED = "#FF4F9A", "#35D0FF", "#FFC94A", "#4BE39B", "#FF5D5D"

MIDDLE, HORIZON, LINE = 568, 30, 532  # where the lanes run together, and the height of the judgement line
LANES = -384, -128, 128, 384  # their middles at the line
HALF_LANE, NOTE = 74, 128  # widths there
SIDE = LANES[-1] + HALF_LANE

FEVER = [  # by level: main colour, second, tint of the stage, what the score is multiplied by
    (GREEN, GOLD, "#1B1740", ""),
    (CYAN, "#7FE6FF", "#132A55", "×1"),
    (GREEN, "#C6F24A", "#0F3A44", "×1.1"),
    (PINK, "#FF9A6A", "#4A1240", "×1.2"),
    (GOLD, "#FF8A3A", "#4A2A14", "×1.3"),
]
SPARKS = 0, 0, 26, 40, 54  # by level

NOTES = {  # main colour, light, deep, outline of the upper face (100 wide)
    "tap": (CYAN, "#D9F8FF", "#0B5FA8", "M-50 -2L-40 -21L40 -21L50 -2L40 17L-40 17Z"),
    "end": (GREEN, "#DBFFEC", "#0C6B4A", "M-50 20L-50 -4L0 -26L50 -4L50 20Z"),
    "star": (GOLD, "#FFF6D2", "#A8560A", "M-50 -2L-38 -18L38 -18L50 -2L38 14L-38 14Z"),
}
TAP = NOTES["tap"][3]

JUDGEMENTS = {  # colours of the letters from top to bottom, their edge, their light
    "STELLAR": ([(0, WHITE), (0.45, "#BFF3FF"), (0.55, "#8FD8FF"), (1, "#FF8FC4")], "#2A1A6E", CYAN),
    "PERFECT": ([(0, WHITE), (0.5, "#FFE9A8"), (1, GOLD)], "#5A2E08", GOLD),
    "GOOD": ([(0, WHITE), (0.5, "#B8FFD9"), (1, GREEN)], "#0B4A34", GREEN),
    "MISS": ([(0, "#D6D3EE"), (1, "#8A86B8")], "#221F47", "#6A4A7A"),
}

HEART = (-4, -3, -11, -8, -11, -13), (0, -5, 7, -7, 11, -1.5), (4, -5.5, 11, -3.5, 11, 1.5), (0, 5, -7, 10, -11, 13)


def place(across, way):
    """A point on the lanes: across = from their middle, measured at the line; way = 0 far away, 1 at the line."""
    return MIDDLE + across * way, HORIZON + (LINE - HORIZON) * way


def on_lane(lane, way):
    """Where a note is, and how wide."""
    return *place(LANES[lane], way), NOTE * way


def band(left, right, start=0.1, end=1.25):
    """What lies between two places across, all along the lanes."""
    corners = place(left, start), place(right, start), place(right, end), place(left, end)
    return "M" + "L".join(xy(corner) for corner in corners) + "Z"


class PlayScreen(Panel):
    def __init__(self, name):
        super().__init__(name, seed=4)

    def draw_play(self, level=1, notes=(), long=(), hits=(), pressed=()):
        """A moment of play; level = of the fever, from 1.

        notes: (kind, lane, way); long: (lane, way it begins at, way it ends at), held just now;
        hits: (lane, colour, time since then); pressed: lanes.
        """
        main = FEVER[level][0]
        self.draw_stage(level)
        self.draw_lanes(main, pressed)
        self.draw_line(main)
        for lane, start, end in long:
            self.draw_long(on_lane(lane, start), on_lane(lane, end))
        for kind, lane, way in sorted(notes, key=lambda note: note[2]):
            self.draw_note(kind, *on_lane(lane, way), main if level > 1 else None)
        for lane, colour, time in hits:
            self.draw_hit(MIDDLE + LANES[lane], LINE, NOTE * 1.25, colour, time, 0.85)

    # ---- the stage
    def draw_stage(self, level):
        main, second, tint, _ = FEVER[level]
        sky = [(0, BACK), (0.22, mix(tint, BACK, 0.25)), (0.55, mix(tint, "#0D0B20", 0.62)), (1, BACK)]
        self.box(0, 0, 1136, 640, self.linear(sky))
        haze = [(0, mix(main, WHITE, 0.3), 0.62), (0.35, main, 0.30), (1, main, 0)]
        self.ellipse(568, 120, 560, 190, self.radial(haze))
        self.draw_wall(main, second)
        self.draw_lamps(main, second)
        self.draw_side_lights(main, second, level)
        self.draw_sparks(main, second, SPARKS[level])
        self.draw_crowd(main, second)

    def draw_wall(self, main, second):
        """Columns of light behind the stage."""
        for i in range(-11, 12):
            x, high = 568 + i * 27, 74 - abs(i) * 2.2
            self.box(x - 11, 118 - high, 22, high, self.linear([(0, main, 0.05), (1, main, 0.30)]), 2)
            for row in range(5):
                opacity = 0.5 if self.random.random() < 0.5 else 0.15
                self.box(x - 9, 113 - row * (high / 5.4), 18, 2.4, second, 1, opacity)

    def draw_lamps(self, main, second):
        self.path("M0 20L1136 20M0 34L1136 34", stroke=RAIL, width=3)
        for x in range(0, 1137, 32):
            self.path(f"M{x} 20l16 14l16 -14", stroke=RAIL, width=2)
        for x, foot, colour in (
            (60, 300, main),
            (180, 130, second),
            (300, 420, main),
            (836, 716, main),
            (956, 1006, second),
            (1076, 836, main),
        ):
            self.path(
                polygon((x - 5, 38), (x + 5, 38), (foot + 86, 560), (foot - 86, 560)),
                self.linear([(0, colour, 0.48), (0.5, colour, 0.10), (1, colour, 0)]),
            )
            self.box(x - 11, 30, 22, 16, "#191636", 4)
            self.ellipse(x, 46, 6, fill="#fff")
            self.ellipse(x, 46, 18, fill=self.radial([(0, colour, 0.9), (1, colour, 0)]))

    def draw_side_lights(self, main, second, level):
        """Bars that stand beside the lanes, all the way to the horizon."""
        for side in BOTH:
            for i in range(9):
                way = 0.30 + 0.11 * i + 0.012 * i * i
                x, y = place(side * 560, way)
                high, wide = 150 * way * (0.45 + 0.55 * abs(math.sin(i * 1.9 + level))), 11 * way
                light = self.linear([(0, second, 0.85), (1, main, 0.10)])
                self.box(x - wide / 2, y - high, wide, high, light, wide / 2, 0.62)

    def draw_sparks(self, main, second, count):
        """They fly out of the horizon, beside the lanes only."""
        for i in range(count):
            side = -1 if i % 2 else 1
            angle = math.radians(self.random.uniform(-24, 34))
            far = self.random.uniform(0.12, 1) ** 1.3 * 640
            across, down = side * math.cos(angle), math.sin(angle)
            x, y = MIDDLE + across * far, 96 + down * far
            colour = (main, second, "#fff")[i % 3]
            if i % 3:
                long = 4 + far * 0.05
                trail = f"M{xy((x, y))}L{xy((x + across * long, y + down * long))}"
                self.path(trail, stroke=colour, width=1 + far * 0.0042, opacity=0.85)
            else:
                self.path(star(x, y, 2 + far * 0.014, 0.7 + far * 0.002, 4), mix(colour, WHITE, 0.5), 0.95)

    def draw_crowd(self, main, second):
        for i in range(46):
            side = -1 if i % 2 else 1
            inwards = self.random.uniform(0, 1)
            x = 568 + side * (568 - inwards * 190 * self.random.random() - 6)
            y = 640 - self.random.uniform(0, 70) * (1 - inwards * 0.6) - 6
            colour = self.random.choice((main, second, PINK, CYAN, GOLD))
            turn = self.random.uniform(-16, 16)
            self.add(
                f'<g transform="translate({x:.0f} {y:.0f}) rotate({turn:.0f})">'
                f'<circle cy="-10" r="17" fill="{self.radial([(0, colour, 0.55), (1, colour, 0)])}"/>'
                f'<rect x="-2.6" y="-19" width="5.2" height="19" rx="2.6" fill="{mix(colour, WHITE, 0.45)}"/>'
                f'<rect x="-2" y="1" width="4" height="12" fill="{BACK}"/></g>'
            )
        for i in range(18):
            side = -1 if i % 2 else 1
            self.ellipse(568 + side * (570 - i // 2 * 26), 646 + i % 3 * 5, 19, fill="#080715")

    # ---- the lanes
    def draw_lanes(self, light, pressed):
        fade, mask = self.linear([(0, "#000"), (1, "#fff")], 0, 108, 0, 250, True), self.new_id()
        self.definitions.append(f'<mask id="{mask}"><rect width="1136" height="640" fill="{fade}"/></mask>')
        self.begin(f'mask="url(#{mask})"')
        ground = self.linear([(0, "#2A2668"), (0.72, "#1D1950"), (1, "#120F33")], 0, 100, 0, 640, True)
        for i, middle in enumerate(LANES):
            left, right = middle - HALF_LANE, middle + HALF_LANE
            self.path(band(left - 6, right + 6), "#07061A", 0.8)
            self.path(band(left, right), ground, 0.96)
            if i in pressed:
                glow = [(0, light, 0), (0.35, light, 0.10), (0.84, light, 0.62), (1, light, 0.25)]
                self.path(band(left, right), self.linear(glow, 0, 100, 0, 640, True))
            for edge in (left, right):
                line = f"M{xy(place(edge, 0.1))}L{xy(place(edge, 1.25))}"
                self.path(line, stroke=mix(light, "#6F6BC8", 0.55), width=2, opacity=0.62)
        for way in (0.32, 0.45, 0.62, 0.84, 1.13):  # bars of the music
            self.path(f"M{xy(place(-SIDE, way))}L{xy(place(SIDE, way))}", stroke="#fff", width=1.2, opacity=0.13)
        self.end()
        for side in BOTH:
            self.draw_rail(side * (SIDE + 13), light, 0.62 if side < 0 else 0.86)

    def draw_rail(self, across, light, way):
        """Beside the lanes; a light travels along it."""
        rail = f"M{xy(place(across, 0.2))}L{xy(place(across, 1.25))}"
        glow = self.linear([(0, light, 0), (0.4, light, 0.7), (1, light, 1)], 0, 100, 0, 640, True)
        self.path(rail, stroke=glow, width=9, opacity=0.30)
        core = self.linear([(0, light, 0), (0.5, mix(light, WHITE, 0.45), 1), (1, "#fff")], 0, 100, 0, 640, True)
        self.path(rail, stroke=core, width=2.8)
        x, y = place(across, way)
        self.ellipse(x, y, 22, fill=self.radial([(0, "#fff", 0.95), (0.25, light, 0.8), (1, light, 0)]))
        self.ellipse(x, y, 5, fill="#fff")

    def draw_line(self, light):
        """The judgement line, with the place of a note on each lane."""
        left, wide = MIDDLE - SIDE, 2 * SIDE
        self.box(
            left - 16, LINE - 15, wide + 32, 30, self.linear([(0, light, 0), (0.5, light, 0.55), (1, light, 0)]), 2
        )
        self.box(left - 16, LINE - 3.4, wide + 32, 6.8, INK, 3.4, 0.8)
        core = self.linear([(0, light), (0.12, "#fff"), (0.88, "#fff"), (1, light)], 0, 0, 1, 0)
        self.box(left - 14, LINE - 2.2, wide + 28, 4.4, core, 2.2)
        for middle in LANES:
            at = f'transform="translate({MIDDLE + middle} {LINE}) scale({NOTE / 100})" stroke-opacity=".75"'
            self.path(TAP, INK, 0.45, "#fff", 1.55, at)
        for side in BOTH:
            end = f"M{MIDDLE + side * (SIDE + 12)} {LINE}l{side * 11} -14l{side * 16} 14l{-side * 16} 14Z"
            self.path(end, self.linear([(0, "#fff"), (1, light)]), 1, INK, 2)

    # ---- notes
    def draw_note(self, kind, x, y, width, halo=None, frame=3):
        """halo = the colour of its light in a fever; frame = 0 on the beat, to 11: its shine spreads and fades."""
        main, light, deep, face = NOTES[kind]
        size = width / 100 * (1.1 if kind == "star" else 1)
        self.begin(f'transform="translate({x:.1f} {y:.1f}) scale({size:.3f} {size:.3f})"')
        if halo:
            self.path(face, halo, 0.30, halo, 22)
            self.path(face, halo, 0.35, halo, 12)
        self.path(face, INK, 0.55, INK, 11, 'transform="translate(0 7)"')
        self.path(face, deep, 1, INK, 7, 'transform="translate(0 6)"')  # the edge that makes it thick
        if kind == "end":
            self.path(face, mix(deep, INK, 0.45), 1, light, 5.5)
            self.path("M-34 9L0 -7L34 9", stroke="#fff", width=6.5)
        else:
            shades = [
                (0, mix(main, WHITE, 0.22)),
                (0.28, main),
                (0.72, mix(main, deep, 0.30)),
                (1, mix(main, deep, 0.66)),
            ]
            self.path(face, self.linear(shades), 1, "#fff", 4.6)
            self.path(face, "#fff", 0.34 * (1 - frame / 11) ** 1.8)
        if kind == "tap":
            reach = 14 + 24 * frame / 11
            self.path(f"M{-reach:g} -2L{reach:g} -2", stroke=deep, width=13, opacity=0.5)
            self.path(f"M{-reach:g} -2L{reach:g} -2", stroke="#fff", width=7.5)
        if kind == "star":
            edge = mix(deep, INK, 0.4)
            self.path(star(0, -4, 29, 14.5), edge, 1, edge, 7)
            self.path(star(0, -5, 29, 14.5), self.linear([(0, "#fff"), (1, GOLD)]), 1, "#fff", 2.5)
        self.end()

    def draw_long(self, start, end):
        """What is held between two notes, the farther first: chevrons run towards the line."""
        (x0, y0, width0), (x1, y1, width1) = start, end
        main, light, deep, _ = NOTES["end"]
        half0, half1 = width0 * 0.36, width1 * 0.36

        def half(way):
            return half0 + (half1 - half0) * way

        def at(way, side):
            return x0 + (x1 - x0) * way + side * half(way), y0 + (y1 - y0) * way

        def line(*points):
            return "M" + "L".join(xy(at(*point)) for point in points)

        self.path(line((0, -1.12), (0, 1.12), (1, 1.12), (1, -1.12)) + "Z", INK, 0.6)
        body = line((0, -1), (0, 1), (1, 1), (1, -1)) + "Z"
        self.path(body, deep, 0.78)
        self.path(body, main, 0.8)
        count = max(2, int(abs(y1 - y0) / 34))
        for i in range(count):
            way = (i + 0.3) / count
            chevron = line((way, -0.55), (min(1, way + 0.09), 0), (way, 0.55))
            self.path(chevron, stroke=light, width=max(1.4, half(way) * 0.12), opacity=0.75)
        for side in BOTH:
            self.path(line((0, side), (1, side)), stroke=light, width=max(1.6, half0 * 0.13), opacity=0.95)

    def draw_hit(self, x, y, width, colour, time, size=1):
        """time = 0 at the hit, 1 when its light has gone."""
        left = 1 - time
        light = mix(colour, WHITE, 0.6)
        top = y - width * (1.2 + 2.2 * time) * size
        column = polygon((x - width * 0.42, y), (x + width * 0.42, y), (x + width * 0.30, top), (x - width * 0.30, top))
        self.path(column, self.linear([(0, colour, 0), (1, light, 0.85 * left)]))
        flash = self.radial([(0, "#fff", left), (0.35, light, 0.7 * left), (1, colour, 0)])
        self.ellipse(x, y, width * 0.95 * size, width * 0.5 * size, flash)

        ring = width * (0.42 + 0.75 * time) * size
        opacity = min(1, left + 0.25)
        self.path(self.kite(x, y, ring * 1.25, ring * 0.62), "none", opacity, light, max(1, width * 0.075 * left + 1))
        if time > 0.2:
            self.path(
                self.kite(x, y, ring * 0.85, ring * 0.42), "none", left, "#fff", max(0.8, width * 0.04 * left + 0.6)
            )

        start, end = width * (0.35 + 0.95 * time) * size, width * (0.55 + 1.25 * time) * size
        for i in range(9):  # splinters
            angle = math.radians(-168 + i * 19.5)
            across, down = math.cos(angle), math.sin(angle) * 0.85
            splinter = f"M{xy((x + start * across, y + start * down))}L{xy((x + end * across, y + end * down))}"
            stroke, opacity = (light, "#fff", colour)[i % 3], min(1, left + 0.2)
            self.path(splinter, "none", opacity, stroke, max(1, width * 0.055 * left + 0.8))

    @staticmethod
    def kite(x, y, across, high):
        return polygon((x - across, y), (x, y - high), (x + across, y), (x, y + high))

    def draw_judgement(self, x, y, word, size=44):
        shades, edge, light = JUDGEMENTS[word]
        spacing = size * 0.05
        for width in (8, 14, 20):
            glow = f'stroke="{light}" stroke-width="{width}" stroke-linejoin="round" opacity=".16"'
            self.write(x, y, word, size, light, spacing, glow)
        rim = f'stroke="{edge}" stroke-width="{size * 0.2:g}" stroke-linejoin="round"'
        self.write(x, y + size * 0.05, word, size, edge, spacing, rim)
        self.write(x, y, word, size, self.linear(shades), spacing)

    # ---- the wing gauge
    def draw_wings(self, x, y, level, share, size=1, is_low=False):
        """Twelve feathers a side fill from the middle: level 0 shows life, the others the way to the next fever."""
        main, second, _, factor = FEVER[level]
        if level == 0:
            main = second = RED if is_low else GOLD if share < 0.6 else GREEN
        for side in BOTH:
            for i in range(12):
                feather = self.feather(x, y, side, i, size)
                self.path(feather, INK, 0.72, INK, 3.4 * size)
                self.path(feather, "#2F2B63")
                filled = min(1, max(0, share * 12 - i))
                if filled:
                    self.path(feather, mix(second, main, i / 11), filled)
                if 0 < share * 12 - i <= 1:
                    self.path(feather, "#fff", 0.65)
        edge = self.linear([(0, second), (0.5, main), (1, second)], 0, 0, 1, 0) if level else main
        badge = polygon((x, y - 24 * size), (x + 25 * size, y - size), (x, y + 24 * size), (x - 25 * size, y - size))
        self.path(badge, INK, 1, edge, 3.4 * size)
        if level:
            self.write(x, y + 5.4 * size, factor, 12.5 * size, "#fff")
        else:
            curves = "".join("c" + " ".join(f"{step * size:g}" for step in curve) for curve in HEART)
            self.path(f"M{x:g} {y + 9 * size:g}{curves}Z", main)

    @staticmethod
    def feather(x, y, side, i, size):
        near, middle, half = 30 + i * 13.4, -i * 1.05, (19 - abs(i - 3) * 0.95) * 0.5
        corners = (
            (near, middle - half),
            (near + 9.6, middle - half - 1),
            (near + 15.4, middle + half - 1),
            (near + 5.8, middle + half),
        )
        return "M" + "L".join(xy((x + side * across * size, y + down * size)) for across, down in corners) + "Z"
