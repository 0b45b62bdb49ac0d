"""SVG text made short: the same picture in about a third of it."""

import math
import re

COMMANDS = re.compile(r"[MmLlHhVvCcSsQqTtZz]|-?\d*\.?\d+")
NUMBERS = dict(M=2, L=2, H=1, V=1, C=6, S=4, Q=4, T=2)  # of each command
LETTERS = "abcdefghijklmnopqrstuvwxyzABCDEFGHIJKLMNOPQRSTUVWXYZ"


class Shortener:
    """Writes path data in relative tenths, without needless letters and blanks."""

    def __init__(self):
        self.parts = []
        self.last = ""

    def write(self, command, tenths=()):
        letter = "" if command == self.last and command != "m" else command
        self.last = "l" if command == "m" else command
        if not tenths:
            self.parts.append(command)
        for number in tenths:
            text = self.text(number)
            if not letter and text[0] != "-" and not (text[0] == "." and "." in COMMANDS.findall(self.parts[-1])[-1]):
                text = " " + text
            self.parts.append(letter + text)
            letter = ""

    @staticmethod
    def text(tenths):
        whole, rest = divmod(abs(tenths), 10)
        text = (str(whole) if whole or not tenths else "") + (f".{rest}" if rest else "")
        return "-" + text if tenths < 0 else text


def shortened(path):
    """Path data on a grid of tenths: relative, S for smooth joints."""
    if re.search("[Aa]", path):  # arcs stay as they are
        return re.sub(r"(\d+\.\d\d)\d+", r"\1", path)
    parts = COMMANDS.findall(path)
    short = Shortener()
    x = y = start_x = start_y = 0  # where the path stands, exactly
    at = start = (0, 0)  # and as written, in tenths
    before = None  # the kind of the last stroke, and its last handle
    command = ""
    i = 0
    while i < len(parts):
        if parts[i].isalpha():
            command = parts[i]
            i += 1
        kind, relative = command.upper(), command.islower()
        if kind == "Z":
            short.write("z")
            at, x, y = start, start_x, start_y
            before, command = None, ""
            continue
        numbers = [float(part) for part in parts[i : i + NUMBERS[kind]]]
        i += NUMBERS[kind]
        if kind == "H":
            numbers = [numbers[0] + (x if relative else 0), y]
        elif kind == "V":
            numbers = [x, numbers[0] + (y if relative else 0)]
        elif relative:
            numbers = [number + (y if j % 2 else x) for j, number in enumerate(numbers)]
        tenths = [int(math.floor(number * 10 + 0.5)) for number in numbers]
        steps = [tenth - at[j % 2] for j, tenth in enumerate(tenths)]
        if kind == "M":
            short.write("m", steps)
            start, (start_x, start_y) = tuple(tenths), numbers
            before, command = None, "l" if relative else "L"
        elif kind in "LHV":
            if steps == [0, 0]:
                if before is None:
                    short.write("h", [0])
            elif steps[1] == 0:
                short.write("h", steps[:1])
            elif steps[0] == 0:
                short.write("v", steps[1:])
            else:
                short.write("l", steps)
            before = "L", 0, 0
        elif kind == "C":
            curved, handle_x, handle_y = before or ("", 0, 0)
            mirrored = at[0] - handle_x, at[1] - handle_y
            if curved == "C" and abs(steps[0] - mirrored[0]) <= 1 and abs(steps[1] - mirrored[1]) <= 1:
                short.write("s", steps[2:])
            else:
                short.write("c", steps)
            before = "C", tenths[2], tenths[3]
        elif kind == "S":
            if before and before[0] == "C":
                short.write("s", steps)
            else:
                short.write("c", [0, 0] + steps)
            before = "C", tenths[0], tenths[1]
        else:
            short.write(kind.lower(), steps)
            before = "Q", 0, 0
        at, (x, y) = tuple(tenths[-2:]), numbers[-2:]
    return "".join(short.parts)


def packed(svg):
    """Short numbers and names, what goes without saying left out, equal outlines and clip paths only once."""
    svg = re.sub(r' d="([^"]+)"', lambda match: f' d="{shortened(match[1])}"', svg)
    svg = re.sub(r' (stroke-line(cap|join)="round"|fill="none")', "", svg)
    return named_briefly(outlines_once(clips_once(without_defaults(fewer_digits(svg))))).replace(
        "<svg ", '<svg fill="none" stroke-linecap="round" stroke-linejoin="round" ', 1
    )


def fewer_digits(svg):
    def measure(match):
        value = float(match[2])
        return f' {match[1]}="{round(value, 1 if abs(value) >= 1 else 2):g}"'

    def number(match):
        value = float(match[1])
        return f"{round(value, 2 if abs(value) < 3 else 1):g}"

    measures = "cx|cy|rx|ry|r|x|y|x1|y1|x2|y2|width|height|stroke-width"
    svg = re.sub(rf' ({measures})="(-?\d+\.\d\d+)"', measure, svg)
    svg = re.sub(r'(?<=["\s])(-?\d+\.\d\d+)(?=["\s,)])', number, svg)
    svg = re.sub(r'#([0-9A-Fa-f])\1([0-9A-Fa-f])\2([0-9A-Fa-f])\3(?=")', r"#\1\2\3", svg)
    svg = re.sub(r'#[0-9A-F]{6}(?=")', lambda match: match[0].lower(), svg)
    svg = re.sub(r" +/>", "/>", re.sub(r'=" +', '="', svg))
    return re.sub(r'="(-?\d+)\.0"', r'="\1"', re.sub(r'="(-?)0\.(\d)', r'="\1.\2', svg))


def without_defaults(svg):
    def linear(match):
        usual = ' (x1|y1|y2)="0"' if "userSpace" in match[0] else ' (x1|y1|y2)="0"| x2="1"'
        return re.sub(usual, "", match[0])

    svg = re.sub(r"<linearGradient[^>]*", linear, svg.replace('<stop offset="0"', "<stop"))
    svg = re.sub(r'(<radialGradient[^>]*?) cx="\.5" cy="\.5" r="\.5"', r"\1", svg)
    svg = re.sub(r'<ellipse ([^>]*)rx="([\d.]+)" ry="\2"', r'<circle \1r="\2"', svg)
    zero = r'(<(?:circle|ellipse)) cx="-?\.0"|(<(?:circle|ellipse)[^>]*?) cy="-?\.0"'
    return re.sub(zero, lambda match: match[1] or match[2], svg)


def clips_once(svg):
    first, same = {}, {}  # the name of each clip path, and what others are called instead

    def clip(match):
        name, path = match[1], match[2]
        same[name] = first.setdefault(path, name)
        return match[0] if same[name] == name else ""

    def alone(match):
        """A group that clips a single path is not needed."""
        if "clip-path" in match[2]:
            return match[0]
        return f'{match[2][:-2]} clip-path="{match[1]}"/>'

    svg = re.sub(r'<clipPath id="(\w+)">(.*?)</clipPath>', clip, svg)
    svg = re.sub(r'clip-path="url\(#(\w+)\)"', lambda match: f'clip-path="url(#{same.get(match[1], match[1])})"', svg)
    return re.sub(r'<g clip-path="(url\(#\w+\))">(<path [^>]*/>)</g>', alone, svg)


def outlines_once(svg):
    """Long outlines that come again are defined once and used."""
    counts = {}
    for path in re.findall(r'<path d="([^"]+)"', svg):
        counts[path] = counts.get(path, 0) + 1
    names = {path: f"U{i}" for i, (path, count) in enumerate(counts.items()) if count > 1 and len(path) > 46}
    svg = re.sub(
        r'<path d="([^"]+)"', lambda match: f'<use href="#{names[match[1]]}"' if match[1] in names else match[0], svg
    )
    definitions = "".join(f'<path id="{name}" d="{path}"/>' for path, name in names.items())
    return svg.replace("<defs>", "<defs>" + definitions, 1)


def named_briefly(svg):
    """The more often a name is used, the shorter it is; what nobody refers to has none."""
    uses = {}
    for in_brackets, in_quotes in re.findall(r'#(\w+)\)|href="#(\w+)"', svg):
        name = in_brackets or in_quotes
        uses[name] = uses.get(name, 0) + 1
    short = {}
    for i, name in enumerate(sorted(uses, key=lambda name: -uses[name])):
        many, one = divmod(i, len(LETTERS))
        short[name] = LETTERS[one] if not many else LETTERS[many - 1] + LETTERS[one] if many <= 52 else f"z{i}"
    svg = re.sub(r' id="(\w+)"', lambda match: f' id="{short[match[1]]}"' if match[1] in short else "", svg)
    svg = re.sub(r"url\(#(\w+)\)", lambda match: f"url(#{short[match[1]]})", svg)
    return re.sub(r'href="#(\w+)"', lambda match: f'href="#{short[match[1]]}"', svg)


def used(defs, body):
    """Only the gradients and clips that something refers to."""
    parts = re.findall(
        r'<(linearGradient|radialGradient|clipPath|g|filter)( id="(\w+)".*?)</\1>'
        "(?=<(?:linearG|radialG|clipP|g id|filter)|$)",
        defs,
        re.S,
    )
    if sum(len(kind) * 2 + len(text) + 4 for kind, text, name in parts) != len(defs):
        return defs
    need, todo = set(), body
    while todo:
        new = set(re.findall(r'(?:url\(|href=")#(\w+)', todo)) - need
        need |= new
        todo = "".join(text for kind, text, name in parts if name in new)
    return "".join(f"<{kind}{text}</{kind}>" for kind, text, name in parts if name in need)


def svg(width, height, defs, body):
    defs = used(defs, body)
    return packed(
        f'<svg xmlns="http://www.w3.org/2000/svg" width="{width}" height="{height}" '
        f'viewBox="0 0 {width} {height}"><defs>{defs}</defs>{body}</svg>'
    )
