"""An artist on a card: 452 x 636, half-length."""

import math

from artists.look import Look
from figure.poses import Poses
from pen import CARD_H, CARD_W, COLOUR, brightness, darker, lighter, mix
from scenery.backdrops import Backdrop


SKIN = dict(
    porcelain="#FCE3D6",
    light="#F9D3BC",
    peach="#F3C3A2",
    honey="#E2AA80",
    tan="#CB9060",
    brown="#AA6C47",
    deep="#885534",
    ebony="#6B412E",
)


def silver(match):
    """A colour as on black and white film."""
    light = brightness(match[0])
    return mix("#0B0A12", "#FAFAFE", light * light * (3 - 2 * light) * 0.35 + light * 0.65)


class Portrait(Poses, Backdrop):
    """Takes the words of look.py as a dict."""

    def __init__(self, words):
        look = Look(**words)
        if set(look.hat.split()) & {
            "straw",
            "fedora",
            "docker",
            "beanie",
            "postcap",
            "shako",
            "cap",
            "beret",
            "bucket",
        }:
            if look.front in ("quiff", "hitop", "mohawk", "spiky"):
                look.front = "under"
        super().__init__(look)
        self.face = look.face
        self.turned, self.nodded = math.radians(look.turn), math.radians(look.nod)
        self.shoulders = look.shoulders or (152 if look.man else 138)
        self.mix_skin()
        self.mix_cloth()
        self.cloths = []  # outlines that a print covers
        self.arms = []  # which elements are arms and hands

    def mix_skin(self):
        look = self.look
        self.skin, self.hair = SKIN[look.skin], look.hair
        self.dark_skin = look.skin in ("brown", "deep", "ebony")
        self.shade = mix(self.skin, "#4A1650", 0.34) if self.dark_skin else mix(self.skin, "#A83A78", 0.31)
        self.shadow = mix(self.skin, "#4E1450", 0.55)
        self.deep = mix(self.skin, "#3A0E35", 0.62)
        self.hand_shade, self.hand_line = self.shade, self.shadow
        if not self.dark_skin:  # pale hands would look blue in the shade of a face
            self.hand_shade, self.hand_line = mix(self.skin, "#D0603C", 0.30), mix(self.skin, "#7A2C34", 0.50)
        self.lip = look.lip or mix(self.skin, "#C22A4F", 0.32 if look.man else 0.60)
        if look.film:
            self.lip = "#B8525E" if look.man else "#D3122E"

    def mix_cloth(self):
        look, outfit = self.look, self.look.outfit
        self.main, self.inner, self.accent = look.colours
        self.main_light = lighter(self.main, 0.16)
        self.main_dark = darker(self.main, 0.45) if brightness(self.main) < 0.62 else mix(self.main, "#4A3E9A", 0.42)
        self.accent_light = lighter(self.accent, 0.45)
        self.hat_colour = look.hat_colour or self.main
        self.hat_light, self.hat_dark = lighter(self.hat_colour, 0.10), darker(self.hat_colour, 0.45)
        self.hat_shine = lighter(self.accent, 0.35)
        inner = outfit in ("harness", "overall", "carto", "cape") or outfit == "sweat" and look.raglan
        self.sleeve = self.inner if inner else self.main
        neck = look.neck if outfit == "silk" else None
        self.bare_arms = (
            outfit in ("halter", "vest", "tube", "tank", "gown", "tee", "apron", "crop")
            or neck in ("halter", "tube")
            or outfit == "overall"
            and bool(look.short)
        )
        self.bare_shoulders = outfit in ("off", "tube", "halter", "gown", "tank") or neck in ("off", "halter", "tube")

    def draw(self, backdrop=True):
        """From the back to the front."""
        look, zoom = self.look, self.look.zoom
        self.mix_tones()
        size = " ".join(f"{1.24 * share:g}" for share in self.face.size)
        head = (
            f'transform="translate(226 {240 + (97 - self.face.length) * 0.75:g}) rotate({look.tilt:g} 0 104) '
            f'scale({size})"'
        )
        body = f'transform="translate(226 411) rotate({look.lean:g} 0 240) scale(1.2)"'
        if backdrop:
            self.draw_backdrop()
            self.sparks()
        place = f"{226 * (1 - zoom) + look.right:g} {250 * (1 - zoom) + look.down:g}"
        self.begin(f'transform="translate({place}) scale({zoom:g})"')
        self.begin(head)
        self.draw_back_hair()
        self.end()
        self.begin(body)
        self.skin_body()
        self.draw_outfit()
        self.draw_neckwear()
        self.end()
        self.begin(head)
        self.draw_face()
        self.draw_front_hair()
        self.headset()
        self.end()
        self.draw_breath()
        self.draw_prop()
        self.draw_pose()
        self.end()
        if backdrop:
            self.grade()
        if look.film:
            elements, definitions = self.lips  # keep their colour
            self.elements = [
                part if i in elements else COLOUR.sub(silver, part) for i, part in enumerate(self.elements)
            ]
            self.definitions = [
                part if i in definitions else COLOUR.sub(silver, part) for i, part in enumerate(self.definitions)
            ]
        return self

    def draw_breath(self):
        if not self.look.breath:
            return
        x, y = 226 + 1.24 * self.on_head(0, 66)[0], 322
        side = 1 if self.turned > 0 else -1
        for dx, dy, size, opacity in (
            (34, 2, 7, 0.6),
            (52, -2, 11, 0.6),
            (76, -10, 16, 0.55),
            (104, -24, 21, 0.5),
            (130, -46, 24, 0.4),
            (146, -76, 19, 0.26),
        ):
            self.ellipse(
                x + side * dx,
                y + dy,
                size * 1.4,
                size,
                self.radial([(0, "#fff", opacity), (0.5, "#fff", opacity * 0.7), (1, "#fff", 0)]),
            )

    def svg(self):
        return (
            '<svg xmlns="http://www.w3.org/2000/svg" stroke-linecap="round" stroke-linejoin="round" '
            f'width="{CARD_W}" height="{CARD_H}" viewBox="0 0 {CARD_W} {CARD_H}">'
            f'<defs>{"".join(self.definitions)}</defs>{"".join(self.elements)}</svg>'
        )
