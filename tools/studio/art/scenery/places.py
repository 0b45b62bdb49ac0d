"""The wide places, 1136 x 640 and nobody in them: live themes, songs, lobby backdrops, hidden stages."""

from artists.groups import GROUP
from compact import packed
from scenery.hidden import Hidden
from scenery.live_themes import LiveThemes
from scenery.lobbies import Lobbies
from scenery.songs import Songs


class Place(LiveThemes, Songs, Lobbies, Hidden):
    def __init__(self, name, group):
        super().__init__("p" + name.replace("-", ""), GROUP[group]["rim"])
        self.group = group
        getattr(self, name.replace("-", "_"))()

    def svg(self):
        return packed(
            '<svg xmlns="http://www.w3.org/2000/svg" width="1136" height="640" viewBox="0 0 1136 640">'
            f'<defs>{"".join(self.definitions)}</defs>{"".join(self.elements)}</svg>'
        )
