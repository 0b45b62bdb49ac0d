"""Everything that can be chosen about an artist on a card."""

from dataclasses import dataclass

from artists.faces import Face


@dataclass
class Look:
    """Colours are "#RRGGBB"; a side is -1 (left in the picture) or 1 (right). None: as the rest suggests.

    Where it says "hat_", any name can be chosen for which there is such a method: hat_beret() is hat="beret".
    """

    id: str
    group: str
    face: Face
    name: str = ""
    who: str = None  # the artist's id, where `id` must differ from it
    man: bool = False
    skin: str = "light"  # a name in SKIN

    # where and how they stand
    scene: str = None  # a theme (place_); without one, the sky of the group (stage_)
    sky: int = 0  # one of the group's three
    turn: float = 0  # degrees: of the head to a side,
    nod: float = 0  # up and down,
    tilt: float = 0  # to a shoulder,
    lean: float = 0  # and of the whole body
    body_turn: float = 0
    shoulder_drop: float = 0
    shoulders: float = None  # half their width
    zoom: float = 1
    right: float = 0  # how far the figure is moved
    down: float = 0
    mirrored: bool = False  # looks the other way than on the artist's own picture
    rim: tuple = None  # light from the left and from the right
    film: bool = False  # black and white, but for the lips
    breath: bool = False

    # hair
    hair: str = "#2B1F3D"
    tips: str = None  # another colour, from this height on
    tips_from: float = 250
    sheen: str = None
    front: str = "curtain"  # front_hair_
    back: str = "short"  # back_hair_
    length: float = 1
    wave: float = 0
    side: int = 1  # where it falls to
    parting: float = 0
    drape: int = 0  # long strands over one shoulder, or over both
    drape_side: int = -1

    # face
    iris: str = "#6A4A38"
    eye_shadow: str = None
    gaze: tuple = (0, 0)
    lids: float = 1  # how far they are open
    closed: int = 0  # 1 laughing, 2 singing
    wink: int = 0  # a side
    brow: str = None
    slit: int = 0  # side of a brow with a gap
    blush: str = None
    lip: str = None
    mouth: str = "soft"  # mouth_
    marks: str = ""  # mark_, several with blanks between
    beard: str = None  # full, goatee, stubble, mous or long
    beard_length: float = 46
    moustache: bool = False  # above a beard
    glasses: str = None  # cat, round, dark, square or half
    frame: str = None
    earring: str = None  # earring_

    # clothes
    outfit: str = "tee"  # outfit_
    colours: tuple = ("#5A5AD0", "#FFFFFF", "#FFD05A")  # of the main cloth, of the inner one, and the accent
    neck: str = None  # crew, scoop, v, high, tank, off, halter or tube
    print: str = None  # print_
    print_colours: tuple = None
    motif: str = "mark"  # motif_, on the chest of practice clothes
    hat: str = ""  # hat_, several with blanks between
    hat_colour: str = None
    peak: str = None
    bloom: tuple = None  # of a wreath: two colours
    neckwear: str = ""  # neckwear_
    scarf: str = None
    collar: str = "lapel"  # of a coat: lapel or fur
    fur: str = None
    epaulettes: bool = False
    shirt: bool = False  # below a blazer, with a tie
    zip: bool = False
    raglan: bool = False
    one_shoulder: bool = False
    rolled: bool = False  # sleeves
    short: float = None  # where short sleeves end

    # hands
    hand: int = -1  # which one, as a side of the picture
    hand_moved: tuple = (0, 0)
    pose: str = ""  # pose_
    prop: str = ""  # mic, guitar or headset
    guitar: str = None
    drink: str = None
    fruit: str = "#FF8A3A"
    nail: str = None
