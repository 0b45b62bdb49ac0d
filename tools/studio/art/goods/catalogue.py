"""Which pictures there are: what draws each, and how large the game shows it."""

PICTURES = {}  # name of the drawing: width, height, the function that draws it, and the variant for it
ROWS = []  # recipes: the pictures that are made of the drawings


def sharpness(name, width):
    """Pixels for each unit: windows are larger than the design, and packs and goods are held up to the eye."""
    if width <= 100 or name.startswith("pack/"):
        return 2
    if name.startswith("store/back"):
        return 1.75
    if name.startswith(("store/", "exit", "account")):
        return 1.5
    return 1


def recipe(name, width, height, drawing, crop=""):
    """A picture that is made of a drawing, or of the part of it that `crop` names."""
    pixels = sharpness(name, width)
    ROWS.append((name, round(width * pixels), round(height * pixels), f"drawings/{drawing}.svg", crop, ""))


def drawing(name, width, height, variants=((),)):
    """Marks the function that draws it. Each variant takes the place of {} in the name, and goes to the function."""

    def mark(draw):
        for variant in variants:
            words = (variant,) if isinstance(variant, str) else variant
            PICTURES[name.format(*words)] = width, height, draw, words
        return draw

    return mark


def picture(name, width, height, variants=((),)):
    """The same, for a drawing that is shown whole, under its own name."""

    def mark(draw):
        for variant in variants:
            whole = name.format(*((variant,) if isinstance(variant, str) else variant))
            recipe(whole, width, height, whole)
        return drawing(name, width, height, variants)(draw)

    return mark
