"""A sheet with boxes and show letters; what fades on it fades as a whole."""

from pen import Sheet, exact

FACE = "Sora ExtraBold, Noto Sans CJK JP"


def polygon(*points):
    return "M" + "L".join(exact(point) for point in points) + "Z"


class Panel(Sheet):
    def opacity(self, opacity, filled, stroked):
        return "" if opacity == 1 else f' opacity="{opacity:g}"'

    def box(self, x, y, width, height, fill="none", radius=0, opacity=1, more=""):
        faint = self.opacity(opacity, True, True)
        self.add(
            f'<rect x="{x:g}" y="{y:g}" width="{width:g}" height="{height:g}" rx="{radius:g}" fill="{fill}"{faint} '
            f"{more}/>"
        )

    def clip_box(self, x, y, width, height, radius):
        """Until end(), only what lies within the box is seen."""
        name = self.new_id()
        box = f'<rect x="{x:g}" y="{y:g}" width="{width:g}" height="{height:g}" rx="{radius:g}"/>'
        self.definitions.append(f'<clipPath id="{name}">{box}</clipPath>')
        self.begin(f'clip-path="url(#{name})"')

    def write(self, x, y, words, size, fill, spacing=0, more=""):
        """Show letters; x = their middle."""
        wide = f' letter-spacing="{spacing:g}"' if spacing else ""
        self.add(
            f'<text x="{x:g}" y="{y:g}" font-family="{FACE}" font-size="{size:g}" fill="{fill}" '
            f'text-anchor="middle"{wide} {more}>{words}</text>'
        )
