"""An artist on a card: 452 x 636, half-length."""

from artists.look import Look
from figure.poses import Poses
from pen import CARD_H, CARD_W, COLOUR, brightness, mix
from scenery.backdrops import Backdrop


def silver(match):
    """A colour as on black and white film."""
    light = brightness(match[0])
    return mix("#0B0A12", "#FAFAFE", light * light * (3 - 2 * light) * 0.35 + light * 0.65)


class Portrait(Poses, Backdrop):
    """Takes the words of look.py as a dict."""

    def __init__(self, words):
        super().__init__(Look(**words))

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
        self.draw_hats()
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
