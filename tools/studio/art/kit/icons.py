"""Icons of the interface, 24 x 24, in two tones of one colour: "@" stands for it."""

from kit.paint import colour, number

BEHIND = ' opacity=".45"'
HOLES = ' fill-rule="evenodd"'


def line(path, width=2.2, more=""):
    return (
        f'<path d="{path}" fill="none" stroke="@" stroke-width="{width}" stroke-linecap="round" '
        f'stroke-linejoin="round"{more}/>'
    )


def shape(path, more=""):
    return f'<path d="{path}" fill="@"{more}/>'


def bar(x, y, width, height, radius, more=""):
    return f'<rect x="{x}" y="{y}" width="{width}" height="{height}" rx="{radius}" fill="@"{more}/>'


def disc(x, y, radius, more=""):
    return f'<circle cx="{x}" cy="{y}" r="{radius}" fill="@"{more}/>'


ICONS = {
    "next": line("M9.5,5 L16.5,12 L9.5,19", 2.8),
    "up": line("M5,14.5 L12,7.5 L19,14.5", 2.8),
    "again": line("M19.5,4 V9.5 H14 M19,9.50 A8,8 0 1 0 20,13", 2.6),
    "home": line("M4,11 L12,4 L20,11 M6,10 V20 H18 V10", 2.6),
    "check": line("M5,12.5 L10,17.5 L19.5,7", 3),
    "plus": line("M12,5 V19 M5,12 H19", 2.8),
    "cards": bar(2.5, 5.5, 11, 15, 2.5, BEHIND + ' transform="rotate(-12 8 13)"')
    + shape(
        "M11,3 H19 A2.50,2.50 0 0 1 21.50,5.50 V18.50 A2.50,2.50 0 0 1 19,21 H11 A2.50,2.50 0 0 1 8.50,18.50 V5.50 "
        "A2.50,2.50 0 0 1 11,3 Z M15,7.50 L13.70,10.60 L10.60,11.80 L13.70,13 L15,16.20 L16.30,13 L19.40,11.80 "
        "L16.30,10.60 Z",
        HOLES,
    ),
    "mission": bar(4, 3.5, 16, 18, 3, BEHIND) + bar(8.5, 1.8, 7, 4, 2) + line("M8,13.5 L11,16.5 L16.5,10", 2.6),
    "store": line("M8,9 V7 A4,4 0 0 1 16,7 V9", 2.2, BEHIND)
    + shape(
        "M5.2,8 H18.80 A1.50,1.50 0 0 1 20.30,9.40 L21.20,18.70 A2.50,2.50 0 0 1 18.70,21.50 H5.30 "
        "A2.50,2.50 0 0 1 2.80,18.70 L3.70,9.40 A1.50,1.50 0 0 1 5.20,8 Z M8,12 A4,4 0 0 0 16,12 H14.20 "
        "A2.20,2.20 0 0 1 9.80,12 Z",
        HOLES,
    ),
    "book": shape("M11.2,5.5 C8.5,3.6 5.5,3.3 2.5,4 V18.5 C5.5,17.8 8.5,18.2 11.2,20 Z", BEHIND)
    + shape("M12.8,5.5 C15.5,3.6 18.5,3.3 21.5,4 V18.5 C18.5,17.8 15.5,18.2 12.8,20 Z"),
    "gift": bar(3.8, 11.5, 16.4, 10, 2.2, BEHIND)
    + shape("M4.50,7 H19.50 A1.80,1.80 0 0 1 21.30,8.80 V10 H2.70 V8.80 A1.80,1.80 0 0 1 4.50,7 Z")
    + bar(10.7, 7, 2.6, 14.5, 0)
    + line("M12,6.8 C9,6.8 6.5,5.5 7.2,3.8 C8,2 11.3,3 12,6.8 C12.7,3 16,2 16.8,3.8 C17.5,5.5 15,6.8 12,6.8", 1.9),
    "horn": shape("M3,9.50 H8 V16 H3.80 A1.80,1.80 0 0 1 2,14.20 V11.30 A1.80,1.80 0 0 1 3.80,9.50 Z", BEHIND)
    + shape("M8.80,9.50 L18,4.70 A.9,.9 0 0 1 19.30,5.50 V20 A.9,.9 0 0 1 18,20.80 L8.80,16 Z")
    + line("M22,10.5 V15", 2)
    + line("M5,16.5 L6.3,21", 2.4, BEHIND),
    "crown": shape("M3,7.5 L7.8,11 L12,4 L16.2,11 L21,7.5 L19.2,17 H4.8 Z") + bar(4.8, 18.4, 14.4, 2.8, 1.4, BEHIND),
    "pencil": shape("M14.8,5.2 L18.8,9.2 L8.5,19.5 L3.5,20.5 L4.5,15.5 Z")
    + shape("M16,4 L17.20,2.80 A2,2 0 0 1 20,2.80 L21.20,4 A2,2 0 0 1 21.20,6.80 L20,8 Z", BEHIND),
    "image": bar(2.5, 4, 19, 16, 3, BEHIND)
    + shape(
        "M4,18.50 L9.30,11 A1,1 0 0 1 10.90,11 L14,15 L15.40,13.40 A1,1 0 0 1 16.90,13.40 L20,17 V17.50 "
        "A1.50,1.50 0 0 1 18.50,19 H5 Z"
    )
    + disc(16.5, 8.6, 1.9),
    "lock": line("M8,10.50 V7.50 A4,4 0 0 1 16,7.50 V10.50", 2.4, BEHIND)
    + shape(
        "M6.50,10 H17.50 A2.50,2.50 0 0 1 20,12.50 V19 A2.50,2.50 0 0 1 17.50,21.50 H6.50 "
        "A2.50,2.50 0 0 1 4,19 V12.50 A2.50,2.50 0 0 1 6.50,10 Z M12,13.50 A1.70,1.70 0 0 0 11,16.50 "
        "V18.30 H13 V16.50 A1.70,1.70 0 0 0 12,13.50 Z",
        HOLES,
    ),
    "sort": line("M7,4.5 V19 M3.5,15.5 L7,19 L10.5,15.5", 2.2)
    + line("M13.5,6 H21 M13.5,11.5 H19 M13.5,17 H16.5", 2.2, BEHIND),
    "wand": line("M4,20 L14,10", 2.8)
    + shape("M16.5,2 L17.6,5.4 L21,6.5 L17.6,7.6 L16.5,11 L15.4,7.6 L12,6.5 L15.4,5.4 Z")
    + shape(
        "M19.5,13 L20.2,15.3 L22.5,16 L20.2,16.7 L19.5,19 L18.8,16.7 L16.5,16 L18.8,15.3 Z M7.5,3.5 "
        "L8.1,5.4 L10,6 L8.1,6.6 L7.5,8.5 L6.9,6.6 L5,6 L6.9,5.4 Z",
        BEHIND,
    ),
    "trash": bar(5.5, 8, 13, 13.5, 2.6, BEHIND)
    + bar(3.5, 4.8, 17, 2.8, 1.4)
    + bar(9, 2.5, 6, 3.4, 1.5)
    + line("M10,12 V17.5 M14,12 V17.5", 1.9),
    "tag": shape(
        "M3,5 A2,2 0 0 1 5,3 H11.50 L21,12.50 A2,2 0 0 1 21,15.30 L15.30,21 A2,2 0 0 1 12.50,21 L3,11.50 "
        "Z M7.80,6 A1.80,1.80 0 1 0 7.81,6 Z",
        HOLES,
    ),
    "volume": shape("M3,9 H7 L12.5,4.6 V19.4 L7,15 H3 Z")
    + line("M16,8.50 A5,5 0 0 1 16,15.50 M18.70,5.60 A9,9 0 0 1 18.70,18.40", 2.2, BEHIND),
    "note": disc(7, 17.6, 3.4)
    + disc(17.4, 15.6, 3.4)
    + line("M9.3,17.5 V6 L19.7,4 V15.5", 2.2)
    + shape("M9,5.2 L20,3 V7.5 L9,9.7 Z", BEHIND),
    "phones": line("M4,14.50 V12 A8,8 0 0 1 20,12 V14.50", 2.4, BEHIND)
    + bar(2.5, 13, 5.5, 8, 2.5)
    + bar(16, 13, 5.5, 8, 2.5),
    "monitor": bar(2.5, 3.5, 19, 13.5, 2.8, BEHIND)
    + bar(10, 17, 4, 3, 0)
    + bar(7, 19.3, 10, 2.4, 1.2)
    + shape("M10,7.3 L15,10.2 L10,13.1 Z"),
    "globe": disc(12, 12, 9.8, BEHIND)
    + line("M12,2.5 C7.5,8 7.5,16 12,21.5 C16.5,16 16.5,8 12,2.5 Z M2.7,12 H21.3", 1.7),
    "clock": disc(12, 12, 10, BEHIND) + line("M12,6.5 V12 L15.8,14.2", 2.4),
    "play": shape(
        "M7,4.6 C7,3.3 8.4,2.6 9.5,3.3 L20,10.4 C21.2,11.2 21.2,12.8 20,13.6 L9.5,20.7 C8.4,21.4 7,20.7 7,19.4 Z"
    ),
    "star": shape("M12,2.5 L14.9,8.7 L21.6,9.5 L16.6,14.1 L18,20.8 L12,17.4 L6,20.8 L7.4,14.1 L2.4,9.5 L9.1,8.7 Z"),
    "spark": shape("M12,2 L14,10 L22,12 L14,14 L12,22 L10,14 L2,12 L10,10 Z"),
    "swap": line("M4,8.5 H18 M14.5,4.5 L18.5,8.5 L14.5,12.5", 2.3)
    + line("M20,16 H6 M9.5,12.5 L5.5,16 L9.5,20", 2.3, BEHIND),
    "people": disc(8.5, 8, 3.7)
    + shape("M2,19.50 A6.50,6.50 0 0 1 15,19.50 Z")
    + disc(16.8, 8.8, 2.9, BEHIND)
    + shape("M16.60,19.50 H22.20 A5.60,5.60 0 0 0 15.20,13.70 A8,8 0 0 1 16.60,19.50 Z", BEHIND),
    "film": bar(2.5, 4, 19, 16, 3, BEHIND) + shape("M10,8.3 L16,12 L10,15.7 Z"),
    "power": shape("M13.5,2 L4.5,13.5 H10.5 L9.5,22 L19.5,9.8 H13 Z"),
}


def icon(name, x, y, size=24, fill="text", opacity=1):
    faint = f' opacity="{opacity}"' if opacity != 1 else ""
    return (
        f'<g transform="translate({number(x)},{number(y)}) scale({number(size / 24)})"{faint}>'
        f'{ICONS[name].replace("@", colour(fill))}</g>'
    )
