"""Events, news and notices: what each picture shows, and the name that stands in it."""

from pages.backstage import dressing_room, wings_view
from pages.festival import festival, festival_far, lantern
from pages.files import Picture
from pages.prizes import gift_stage, league, pass_card, steps, trunk
from pages.shapes import placed, shade_foot, shade_left
from pages.stages import calibration, fool_stage, week
from pages.tour import road, tour_map, tour_news, tour_tall, tour_wide
from pages.words import title

FESTIVAL, TOUR, PASS = "623000001", "623000002", "181412004"  # codes of their names
LEAGUE, FREE_CARDS, STARTER = "625100001", "625100002", "625100003"
POSTER, PAGE = "zh en ja", "ja zh en"  # the order in which the languages lie below each other

DUSK, NIGHT = "#1A0A28", "#120D30"
ICE = dict(colours=("#FFFFFF", "#D9F6FF", "#7FDCFF"), edge="#2A0F5E")
CREAM = dict(colours=("#FFFFFF", "#FFF3C8", "#FFD36B"))
MINT = dict(colours=("#FFFFFF", "#E4FFF2", "#8AF5C0"), edge="#0A3A3A")
ROSE = dict(colours=("#FFFFFF", "#FFE3F0", "#FF9AC8"), edge="#2A0F4E")


def lantern_poster():
    return festival(560, 780, (244, 322), 1.02, 0.42, 3, 24) + shade_foot(560, 780, 0.92, DUSK, 0.34)


def lantern_news():
    return festival(560, 304, (414, 128), 0.54, 0.44, 5, 22, calm=0.4) + shade_left(560, 304, 0.78, DUSK)


def lantern_wide():
    return festival(840, 240, (640, 112), 0.48, 0.42, 8, 26, calm=0.4) + shade_left(840, 240, 0.78, DUSK)


def month():
    return festival(1000, 560, (690, 236), 0.94, 0.45, 11, 30)


def lantern_item():
    return placed(40, 33, 1, lantern(21, 1.75))


def tour_head():
    return tour_wide(1672, 420, 560, 66, 300, 178, 12)


def tour_wide_news():
    return tour_wide(840, 240, 268, 34, 174, 92, 6)


def pass_poster():
    return steps(560, 780, 280, 330, 330, 62, 128, 0.84) + shade_foot(560, 780, 0.7, NIGHT, 0.3)


def pass_wide():
    return steps(840, 240, 610, 116, 300, 40, 44, 0.36) + shade_left(840, 240, 0.7, NIGHT, 0.5)


def free_cards():
    return gift_stage(560, 304, 420, 134, 0.76)


def free_cards_wide():
    return gift_stage(840, 240, 660, 104, 0.66)


PICTURES = [
    Picture("event/lantern-%s", 560, 780, lantern_poster, title(FESTIVAL, 280, 718, 500, 74, "middle"), POSTER),
    Picture("news/lantern-%s", 560, 304, lantern_news, title(FESTIVAL, 26, 172, 292, 56), PAGE),
    Picture("news/lantern-wide-%s", 840, 240, lantern_wide, title(FESTIVAL, 34, 142, 400, 62), PAGE),
    Picture("notice/month", 1000, 560, month),
    Picture("event/tour-%s", 560, 780, tour_tall, title(TOUR, 280, 412, 500, 58, "middle", **ICE), POSTER),
    Picture("event/tour-head-%s", 1672, 420, tour_head, title(TOUR, 56, 240, 470, 104, **ICE), POSTER),
    Picture("news/tour-%s", 560, 304, tour_news, title(TOUR, 280, 236, 330, 44, "middle", **ICE), PAGE),
    Picture("news/tour-wide-%s", 840, 240, tour_wide_news, title(TOUR, 24, 136, 240, 52, **ICE), PAGE),
    Picture("event/lantern-ground", 2208, 1216, festival_far),
    Picture("event/tour-tail", 1672, 800, tour_map),
    Picture("event/tour-ground", 1824, 1152, road),
    Picture("event/tour-tab-1", 1672, 268, wings_view),
    Picture("event/tour-tab-2", 1672, 268, dressing_room),
    Picture("event/lantern-item", 80, 80, lantern_item, sharp=3),
    Picture("event/pass-%s", 560, 780, pass_poster, title(PASS, 280, 716, 480, 76, "middle"), POSTER),
    Picture("event/pass-product", 400, 376, pass_card),
    Picture("news/league-%s", 560, 304, league, title(LEAGUE, 280, 58, 500, 44, "middle", **CREAM), PAGE),
    Picture("news/free-cards-%s", 560, 304, free_cards, title(FREE_CARDS, 24, 172, 232, 50, **MINT), PAGE),
    Picture("news/free-cards-wide-%s", 840, 240, free_cards_wide, title(FREE_CARDS, 34, 142, 430, 54, **MINT), PAGE),
    Picture("news/pass-wide-%s", 840, 240, pass_wide, title(PASS, 34, 142, 380, 62), PAGE),
    Picture("news/starter-wide-%s", 840, 240, trunk, title(STARTER, 30, 136, 366, 46, **ROSE), PAGE),
    Picture("notice/week", 1000, 560, week),
    Picture("calibration", 1136, 640, calibration, sharp=1.5),
    Picture("fool-stage", 1136, 640, fool_stage, sharp=1.5),
]
