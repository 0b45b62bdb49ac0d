"""The colours of a card's grade, from the first to the highest."""

from pen import mix

GRADES = {  # light, main, shade, dark
    "C": ("#E6E4FA", "#A9A5D6", "#7A76AB", "#2E2B53"),
    "B": ("#D2FFE8", "#4BE39B", "#30AE79", "#10483C"),
    "A": ("#D6F6FF", "#35D0FF", "#1565A8", "#103C69"),
    "S": ("#FFF3C8", "#FFC94A", "#A8641A", "#613C1B"),
    "R": ("#FFE6F4", "#FF6FB8", "#492C91", "#3F277F"),
}
RAINBOW = [(0, "#FF4F9A"), (0.28, "#FFC94A"), (0.5, "#F5F3FF"), (0.72, "#35D0FF"), (1, "#9B7BFF")]


def metal(grade):
    """What the edge of a card shines in: stops of a gradient."""
    if grade == "R":
        return RAINBOW
    light, main, shade, _ = GRADES[grade]
    return [(0, light), (0.3, main), (0.62, shade), (0.8, main), (1, light if grade == "S" else main)]


def feather(grade):
    """The bars on the edge, hardly brighter than the metal below them."""
    light, main, _, _ = GRADES[grade]
    return light if grade == "R" else mix(light, main, 0.6)
