"""Cups, presents, instruments, clothes and money."""

import math

from goods.outlines import box, polygon, slanted
from goods.sheet import GoodsSheet
from goods.tones import INK, NIGHT, TONE, WHITE
from pen import BOTH, mix, smooth, star, xy

CUPS = {  # tone; feathers on each side, and stars on the foot
    "bronze": ("bronze", 1),
    "silver": ("silver", 2),
    "gold": ("gold", 3),
    "platinum": ("platinum", 4),
    "master": ("pink", 5),
}


class Things(GoodsSheet):
    # ---- cups and crowns
    def trophy(self, league):
        """The cup of a league, 230 high; 0, 0 is the middle of its foot."""
        tone, count = CUPS[league]
        light, main, _, dark = TONE[tone]
        is_master = league == "master"
        metal = self.metal(tone)
        trim = self.metal("gold") if is_master else metal
        handles = "M-58 -112C-92 -112 -98 -150 -66 -160M58 -112C92 -112 98 -150 66 -160"
        self.shadow_below(0, 4, 120, 16, 0.8)
        self.path(handles, stroke=dark, width=15)
        self.path(handles, stroke=metal, width=9)
        self.wings(0, -146, count, "gold" if is_master else tone, 84, 13, 70, 13)
        self.path("M-52 0L-46 -30H46L52 0Z", self.downwards("#4A4488", "#1C1940"), stroke=INK, width=2)
        self.path("M-46 -30H46L44 -38H-44Z", metal)
        self.path("M-27 -22H27L29 -7H-29Z", trim)
        for i in range(count):
            self.path(star((i - (count - 1) / 2) * 10, -14, 5, 2.5), dark)
        self.path("M-10 -84C-8 -58 -12 -48 -30 -38H30C12 -48 8 -58 10 -84Z", metal, stroke=dark, width=2)
        self.path("M-17 -70Q0 -62 17 -70L17 -62Q0 -54 -17 -62Z", trim)
        self.bowl(metal, dark, has_facets=league in ("platinum", "master"))
        self.ellipse(0, -196, 66, 12, fill=dark)
        rim = self.prism(1, 0) if is_master else trim
        self.ellipse(0, -196, 66, 12, fill="none", more=f'stroke="{rim}" stroke-width="6"')
        self.ellipse(0, -193, 50, 6, fill=main, opacity=0.5)
        self.kestrel(0, -146, 1.12, dark)
        self.kestrel(0, -148, 1.12, self.downwards(WHITE, light, light))
        if is_master:
            with self.at(0, -216):
                self.crown()

    def bowl(self, metal, dark, has_facets):
        outline = "M-66 -196C-66 -124 -44 -84 0 -78C44 -84 66 -124 66 -196Z"
        self.path(outline, metal, stroke=dark, width=2.4)
        with self.cut(outline):
            self.path("M-66 -196C-66 -130 -44 -90 -10 -82C-38 -100 -46 -140 -46 -196Z", WHITE, 0.45)
            self.path("M66 -196C66 -130 44 -90 10 -82C34 -100 42 -140 42 -196Z", dark, 0.38)
            self.path("M-80 -122Q0 -96 80 -122V-70H-80Z", dark, 0.18)
            if has_facets:
                for x in range(-72, 90, 18):
                    self.path(polygon((x, -80), (x + 9, -112), (x + 18, -80)), WHITE, 0.28)
                    self.path(polygon((x + 9, -112), (x + 18, -80), (x + 27, -112)), dark, 0.2)

    def crown(self, size=1):
        with self.at(0, 0, size):
            outline = "M-44 -30L-22 -6L0 -44L22 -6L44 -30L36 22H-36Z"
            self.shadow(outline, 4, 6, 0.35)
            self.path(outline, self.metal("gold"), stroke="#8A4A12", width=2.4)
            self.path("M-36 10H36L35 22H-35Z", self.downwards("#FFE7A6", "#E8862A"))
            for x, y, radius, tone in ((-44, -32, 6, "pink"), (0, -47, 7, "cyan"), (44, -32, 6, "pink")):
                pearl = list(zip((0, 0.6, 1), TONE[tone]))
                self.ellipse(x, y, radius, fill=self.radial(pearl, 0.35, 0.3, 0.8))
            for x, tone in ((-20, "cyan"), (0, "pink"), (20, "cyan")):
                self.path(polygon((x, 9), (x + 6, 16), (x, 23), (x - 6, 16)), TONE[tone][1], stroke=WHITE, width=1)
            self.path("M-34 -10L-24 2", stroke=WHITE, width=3, opacity=0.8)

    # ---- money
    def heap(self, currency, places):
        """places: x, y, size and turn of each piece."""
        for x, y, size, turn in places:
            self.shadow_below(x, y + size * 0.46, size * 0.5, size * 0.1, 0.35)
            self.currency(currency, x, y, size, turn)

    def diamonds(self, places):
        for x, y, size, turn in places:
            self.currency("diamond", x, y, size, turn)

    def point_stack(self, x, y, radius, count, thickness):
        """Six-sided points that lie on each other; y = their underside."""
        edge = dict(stroke="#2E0F7A", width=1.2)

        def corners(count, reach=1):
            for i in range(count):
                turn = i * math.pi / 3 + 0.26
                yield x + radius * reach * math.cos(turn), radius * reach * 0.44 * math.sin(turn)

        for i in range(count):
            aside, foot = self.random.uniform(-4, 4), y - i * (thickness + 1.5)
            low = [(across + aside, down + foot) for across, down in corners(4)]
            high = [(across, down - thickness) for across, down in low]
            for side, colour in enumerate(("#4A22B8", "#7A45EE", "#A67BFF")):
                self.path(polygon(low[side], low[side + 1], high[side + 1], high[side]), colour, **edge)
            top = polygon(*((across + aside, down + foot - thickness) for across, down in corners(6)))
            self.path(top, self.linear([(0, "#E2CBFF"), (0.5, "#A06BFF"), (1, "#6B37E0")], 0, 0, 1, 1), **edge)
            groove = polygon(*((across + aside, down + foot - thickness) for across, down in corners(6, 0.78)))
            self.path(groove, stroke="#F0E2FF", width=1.6, opacity=0.7)
        with self.at(x, y - count * (thickness + 1.5) + 1, 0.44, 0, 1):
            self.icon("note", 0, 0, radius, WHITE)

    # ---- lanterns and presents
    def lantern(self, size, draw_inside):
        """Made of paper; what is inside shines through."""
        narrow, wide, bend = size * 0.45, size * 1.12, size * 0.6
        self.halo(0, 0, size * 2, "#FFB04A", 0.7)
        self.path(f"M0 {-size * 1.75:g}V{-size:g}", stroke="#FFC94A", width=2.4)
        paper = (
            f"M{-narrow:g} {-size:g}H{narrow:g}C{wide:g} {-bend:g} {wide:g} {bend:g} {narrow:g} {size:g}H{-narrow:g}"
            f"C{-wide:g} {bend:g} {-wide:g} {-bend:g} {-narrow:g} {-size:g}Z"
        )
        glow = [(0, "#F0602E"), (0.25, "#FF9A4A"), (0.5, "#FFE9B0"), (0.75, "#FF9A4A"), (1, "#E8502A")]
        self.path(paper, self.linear(glow, 0, 0, 1, 0), stroke="#8A2A1E", width=2)
        for share in (0.25, 0.62):
            ribs = ""
            for side in BOTH:
                end, middle = side * narrow * share, side * wide * share
                ribs += f"M{end:g} {-size:g}C{middle:g} {-bend:g} {middle:g} {bend:g} {end:g} {size:g}"
            self.path(ribs, stroke="#B8401E", width=2, opacity=0.45)
        for y in (-0.5 * size, 0, 0.5 * size):
            hoop = f"M{-size * 0.9:g} {y:g}Q0 {y + size * 0.16:g} {size * 0.9:g} {y:g}"
            self.path(hoop, stroke="#B8401E", width=1.6, opacity=0.28)
        self.halo(0, 0, size * 0.8, WHITE, 0.95)
        draw_inside()
        for y in (-size * 1.1, size * 0.94):
            self.path(box(-size * 0.5, y, size, size * 0.16, 3), self.downwards("#6A2A34", "#32101E"))
        self.path(f"M0 {size * 1.1:g}V{size * 1.42:g}", stroke="#FFC94A", width=5)
        tassel = f"M-6 {size * 1.4:g}V{size * 1.7:g}M0 {size * 1.4:g}V{size * 1.78:g}M6 {size * 1.4:g}V{size * 1.7:g}"
        self.path(tassel, stroke="#FF7A4A", width=3)

    def gift(self, is_open=False):
        """A present, 180 wide; 0, 0 is the middle of its underside."""
        light, main, deep, dark = TONE["pink"]
        gold = self.metal("gold")
        self.shadow_below(0, 2, 130, 18, 0.7)
        if is_open:
            self.halo(0, -120, 150, "#FFE7A6", 0.9)
            self.path("M-86 -112L-50 -132H50L86 -112Z", mix(dark, deep, 0.4))
            self.halo(0, -120, 84, "#FFF3C8", 0.95, 17, True)
        self.path("M-84 -112H84L78 0H-78Z", self.linear([(0, light), (0.25, main), (1, deep)], 0, 0, 1, 0.8))
        self.path("M34 -112H84L78 0H40Z", dark, 0.22)
        for x, opacity in ((-70, 0.16), (-40, 0.1), (52, 0.12)):
            self.path(slanted(x, 18, 16, -112, 0), WHITE, opacity)
        self.path("M-17 -112H17V0H-17Z", gold)
        self.path("M-84 -112H84L83 -98H-83Z", dark, 0.35)
        with self.at(-124, -70, 0.94, -64) if is_open else self.at(0, -106):
            self.gift_lid(gold)

    def gift_lid(self, gold):
        light, main, deep, dark = TONE["pink"]
        ground = self.linear([(0, light), (0.3, main), (1, deep)], 0, 0, 1, 0.4)
        self.path("M-94 -34H94L90 0H-90Z", ground, stroke=dark, width=1.5)
        self.path("M-92 -31H92", stroke=WHITE, width=2.4, opacity=0.6)
        self.path("M-19 -34H19L18 0H-18Z", gold)
        with self.at(0, -36):
            self.bow(gold)

    def bow(self, gold):
        edge = "#9A5A14"
        for side in BOTH:
            loop = f"M0 0C{side * 16} -46 {side * 62} -66 {side * 76} -44C{side * 84} -22 {side * 44} -2 0 0Z"
            self.path(loop, gold, stroke=edge, width=2)
            inside = (
                f"M{side * 12} -8C{side * 28} -28 {side * 50} -38 {side * 58} -32"
                f"C{side * 56} -20 {side * 34} -10 {side * 12} -8Z"
            )
            self.path(inside, "#8A4A12", 0.5)
            end = f"M0 0L{side * 22} 36L{side * 26} 27L{side * 38} 30L{side * 14} 2Z"
            self.path(end, gold, stroke=edge, width=1.5)
        self.path(box(-13, -14, 26, 24, 7), gold, stroke=edge, width=2)
        self.path("M-6 -8H4", stroke=WHITE, width=3, opacity=0.8)

    # ---- sound
    def studio_mic(self, size=1):
        """A microphone in its ring, with the arm to the lower right; 0, 0 is the middle of its head."""
        with self.at(0, 0, size):
            self.path("M30 86L120 240", stroke=INK, width=17)
            self.path("M30 86L120 240", stroke="#5B56A8", width=11)
            self.path("M26 86L116 240", stroke=WHITE, width=2.4, opacity=0.5)
            self.path("M-62 -6C-62 66 62 66 62 -6", stroke=INK, width=14)
            self.path("M-62 -6C-62 66 62 66 62 -6", stroke=self.downwards("#B7B3E0", "#5B56A8"), width=9)
            for side in BOTH:
                springs = f"M{side * 42} -30L{side * 62} -6M{side * 40} 24L{side * 61} 2"
                self.path(springs, stroke="#FF8CBF", width=3.4)
            body = box(-44, -96, 88, 176, 40)
            self.path(body, self.metal("silver"), stroke=INK, width=3)
            with self.cut(body):
                mesh = "".join(f"M{x} -96V4" for x in range(-42, 46, 7))
                mesh += "".join(f"M-44 {y}H44" for y in range(-94, 4, 7))
                head = self.linear([(0, "#4A4680"), (0.35, "#9A96D0"), (1, "#1C1940")], 0, 0, 1, 0)
                self.path(box(-44, -96, 88, 100), head)
                self.path(mesh, stroke=INK, width=1.8, opacity=0.55)
                self.path("M-34 -96V80H-24V-96Z", WHITE, 0.4)
                self.path("M-50 2H50V14H-50Z", self.metal("gold"))
                self.path("M26 -96V80H46V-96Z", INK, 0.3)
            self.kestrel(0, 46, 0.46, "#2E3658", True)
            self.path("M-30 -70C-24 -84 -12 -90 0 -90", stroke=WHITE, width=4, opacity=0.8)

    def waves(self, x, y, near, far, count, radius, step, reach=58):
        """Sound to both sides, from the near colour to the far one; reach = half of each arc, in degrees."""
        for i in range(count):
            away = radius + i * step
            for side in BOTH:
                turns = [math.radians(turn) for turn in range(-reach, reach + 1, 8)]
                points = [(x + side * away * math.cos(turn), y + away * math.sin(turn)) for turn in turns]
                wave = f"M{xy(points[0])}" + smooth(points)
                colour = mix(near, far, i / (count - 1))
                self.path(wave, stroke=colour, width=20 - i * 1.5, opacity=0.13)
                self.path(wave, stroke=colour, width=7 - i * 0.8, opacity=round(0.95 - i * 0.13, 2))

    # ---- clothes
    def jacket(self, tone, is_suit=False):
        """On a hanger, 170 wide, with braids or as a suit; 0, 0 is where its hook holds on."""
        light, main, deep, dark = TONE[tone]
        self.path("M0 4C-14 -8 10 -22 12 -6C13 6 0 8 0 20L-58 44M0 20L58 44", stroke="#E8E6FA", width=5)
        for side in BOTH:
            sleeve = (
                f"M{side * 46} 38C{side * 72} 46 {side * 80} 64 {side * 86} 92L{side * 92} 168L{side * 62} 172"
                f"L{side * 52} 84Z"
            )
            self.path(sleeve, self.linear([(0, main), (1, deep)]), stroke=dark, width=2)
            self.path(f"M{side * 62} 152L{side * 90} 148", stroke=TONE["gold"][1], width=7)
        body = "M-22 26Q0 40 22 26L54 40L58 186Q0 200 -58 186L-54 40Z"
        self.path(body, self.linear([(0, light), (0.3, main), (1, deep)], 0, 0, 1, 0.7), stroke=dark, width=2)
        with self.cut(body):
            self.path("M0 30L58 30V200H0Z", dark, 0.16)
            if is_suit:
                self.suit_front(dark)
            else:
                self.braids()
            for _ in range(9):
                x, y = self.anywhere((-48, 60, 48, 184))
                self.path(star(x, y, 5, 1.3, 4), WHITE, 0.7)
        for side in BOTH:
            shoulder = f"M{side * 44} 36L{side * 74} 46L{side * 72} 58L{side * 44} 46Z"
            self.path(shoulder, self.metal("gold"), stroke=dark, width=1.5)

    def lapels(self, colour, shirt):
        """shirt = how white it is what they leave free."""
        self.path("M-24 24L0 104L24 24Z", WHITE, shirt)
        self.path("M-24 22L-40 58L-22 66L0 108L0 96ZM24 22L40 58L22 66L0 108L0 96Z", colour, 0.9)

    def suit_front(self, dark):
        self.lapels(dark, 0.95)
        self.path("M0 106V196", stroke=dark, width=3)
        for y in (122, 146, 170):
            self.ellipse(11, y, 4.5, fill=TONE["gold"][1])

    def braids(self):
        light, main, _, _ = TONE["gold"]
        self.lapels(main, 0.2)
        for y in (92, 116, 140, 164):
            self.path(f"M-34 {y}H34", stroke=main, width=5)
            self.ellipse(-34, y, 5, fill=light)
            self.ellipse(34, y, 5, fill=light)

    # ---- what is put on other things
    def plus(self, x, y, radius):
        self.ellipse(x, y, radius + 3, fill=NIGHT)
        self.ellipse(x, y, radius, fill=self.downwards(*TONE["green"][:3]))
        half = radius * 0.5
        cross = f"M{x - half:g} {y:g}H{x + half:g}M{x:g} {y - half:g}V{y + half:g}"
        self.path(cross, stroke="#07301F", width=radius * 0.3)

    def swap(self, x, y, radius):
        """Two arrows that chase each other."""
        self.ellipse(x, y, radius * 1.5, fill=INK, opacity=0.78)
        self.ellipse(x, y, radius * 1.5, fill="none", more='stroke="#BFAEFF" stroke-width="3"')
        back, tip = -radius * 0.8, radius * 0.72
        shaft = (
            f"M{back:g} {radius * 0.12:g}"
            f"C{back:g} {-radius * 0.9:g} {radius * 0.5:g} {-radius:g} {tip:g} {-radius * 0.3:g}"
        )
        head = polygon((radius * 0.32, -radius * 0.36), (radius * 1.1, -radius * 0.44), (radius * 0.82, radius * 0.3))
        for turn, colour in ((0, "#9BEBFF"), (180, "#FF8CBF")):
            turned = f'transform="translate({x:g} {y:g}) rotate({turn})"'
            self.path(shaft, stroke=colour, width=radius * 0.26, more=turned)
            self.path(head, colour, stroke=colour, width=radius * 0.08, more=turned)

    def pin(self, x, y, tone):
        """Holds what hangs on a wall."""
        self.ellipse(x + 3, y + 6, 9, fill=INK, opacity=0.4)
        self.ellipse(x, y, 9, fill=self.radial(list(zip((0, 0.5, 1), TONE[tone])), 0.35, 0.3, 0.8))

    def rope(self, left, right, y, size, sag):
        """A velvet rope between two posts that stand on y."""
        high = y - 146 * size
        for x in (left, right):
            self.rope_post(x, y, size)
        cord = f"M{left} {high:g}Q{(left + right) / 2:g} {high + sag * 2 * size:g} {right} {high:g}"
        self.path(cord, stroke="#3A0616", width=25 * size)
        self.path(cord, stroke="#C21F4E", width=20 * size)
        self.path(cord, stroke="#FF6F92", width=6 * size, more=f'transform="translate(0 {-5 * size:g})"')
        for x in (left, right):
            self.ellipse(x, high, 10 * size, 13 * size, fill=self.metal("gold"))

    def rope_post(self, x, y, size):
        gold = [(0, "#FFF3C8"), (0.4, "#FFC94A"), (1, "#B8601A")]
        edge = 'stroke="#6A3210" stroke-width="2"'
        post = f"M{x} {y}V{y - 168 * size:g}"
        self.shadow_below(x, y + 2 * size, 44 * size, 9 * size, 0.6)
        self.path(post, stroke="#6A3210", width=18 * size)
        self.path(post, stroke=self.linear(gold, x - 7 * size, 0, x + 7 * size, 0, True), width=13 * size)
        self.ellipse(x, y - 4 * size, 33 * size, 10 * size, fill=self.metal("gold"), more=edge)
        ball = self.radial([(0, "#FFF8DC"), (0.5, "#FFC94A"), (1, "#B8601A")], 0.35, 0.3, 0.8)
        self.ellipse(x, y - 180 * size, 16 * size, fill=ball, more=edge)
