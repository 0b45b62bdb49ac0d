"""The colours of an artist. They are mixed first, since everything else is drawn with them."""

from artists.groups import GROUP
from pen import Sheet, brightness, darker, lighter, mix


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


class Palette(Sheet):
    """The sheet of a portrait, with the colours of the group, the skin and the clothes."""

    def __init__(self, look):
        group = GROUP[look.group]
        super().__init__(look.id, look.rim or group["rim"], look.who or look.id)
        self.look = look
        self.colour, self.second = group["colour"], group["second"]
        self.sky = group["skies"][look.sky]
        self.mix_skin()
        self.mix_cloth()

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
        look = self.look
        self.main, self.inner, self.accent = look.colours
        self.main_light = lighter(self.main, 0.16)
        self.main_dark = darker(self.main, 0.45) if brightness(self.main) < 0.62 else mix(self.main, "#4A3E9A", 0.42)
        self.accent_light = lighter(self.accent, 0.45)
        self.hat_colour = look.hat_colour or self.main
        self.hat_light, self.hat_dark = lighter(self.hat_colour, 0.10), darker(self.hat_colour, 0.45)
        self.hat_shine = lighter(self.accent, 0.35)
