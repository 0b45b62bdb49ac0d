"""A cloud folded from paper, behind an artist or in a wide place."""

from pen import rounded

EDGE = [(-70, 22), (-58, -6), (-32, -16), (-18, -40), (12, -46), (34, -28), (56, -26), (74, 4), (70, 24), (0, 30)]
LEFT_FOLD, RIGHT_FOLD = (-24, 6), (26, 0)
COLOURS = "#8FB0F5", "#FFC8A0", "#5C8BFF", "#FFFFFF"
BASE = "#FFFDF8"


def folded_cloud(x, y, size, side=1, colours=COLOURS):
    """Its outline, and the colour and path of each facet."""
    edge = [rounded((x + side * across * size, y + down * size)) for across, down in EDGE]
    folds = [rounded((x + side * across * size, y + down * size)) for across, down in (LEFT_FOLD, RIGHT_FOLD)]
    facets = []
    for i, corner in enumerate(edge):
        path = f"M{corner}L{edge[(i + 1) % len(edge)]}L{folds[3 <= i <= 8]}Z"
        facets.append((colours[(i * 3 + i // 4) % 4], path))
    return "M" + "L".join(edge) + "Z", facets
