#!/usr/bin/python3
"""Photographs the game's screens for the help, in each language, with a ring around what the page speaks of.
Run it again whenever one of them looks different: the pictures lie in world/art/screens.

  ./photograph.py [part of a name ...]          (needs python3-pil librsvg2-bin)
"""
import io
import os
import subprocess
import sys
import tempfile
from concurrent.futures import ThreadPoolExecutor

from PIL import Image

sys.dont_write_bytecode = True
from folders import ART, PROJECT
from make_pages import INK, P, box, ring, svg, tap

LANGUAGES = dict(en='en', ja='ja', zh='zh-TW')
SIZE, PAPER = (1920, 1080), (1280, 720)
WIDTH, HEIGHT = 640*16/9, 640                                 # of the canvas, in design pixels
PAST_HELP = 'wait Popup_Full_Help', 'advance 1', 'key Escape', 'advance 5'
SONGS = 'tap Play', *PAST_HELP, 'tap Container/4', 'advance 3'

# The way there from the lobby; what is ringed (x, y, width, height, corner), and where it is tapped.
SCREENS = {
    'lobby': ((), (857, 528, 256, 96, 16), (1084, 584)),
    'league': (('tap Shortcuts/League', 'wait Popup_League_Weekly'), (328, 130, 482, 56, 12), None),
    'songs': (SONGS, (457, 119, 224, 275, 14), (656, 280)),
    'deck': (SONGS, (333, 414, 432, 207, 12), None),
    'store': (('tap Dock/Store', 'wait Popup_Store'), (28, 88, 220, 412, 14), (216, 176)),
    'cards': (('follow kv://inventory', *PAST_HELP), (935, 281, 162, 50, 12), (1092, 316)),
    'collection': (('follow kv://cardbook', *PAST_HELP), (844, 563, 269, 58, 14), (1084, 586)),
    'live-themes': (('follow kv://livethemebook', *PAST_HELP), (75, 185, 108, 155, 10), (166, 306)),
    'star-league': (('follow kv://kestrava', *PAST_HELP), (313, 92, 223, 312, 14), None),
    'backdrops': (('follow kv://lobbybgstore', 'wait Popup_MyLobby_Store'), (30, 278, 210, 204, 14), None),
}


def shoot(way, language):
    with tempfile.NamedTemporaryFile(suffix='.png') as file:
        subprocess.run([os.path.join(PROJECT, 'build', 'quick', 'pilot'), '--player', 'rich', '--language', language, 'size %d %d' % SIZE,
                        'advance 3', *way, 'advance 3', 'shot '+file.name], cwd=PROJECT, check=True, stdout=subprocess.DEVNULL)
        return Image.open(file.name).convert('RGB').resize(PAPER, Image.LANCZOS)


def marks(spot, finger):
    """All but the spot in the shade."""
    x, y, w, h, r = spot
    hole = 'M%g %gh%ga%g %g 0 0 1 %g %gv%ga%g %g 0 0 1 %g %gh%ga%g %g 0 0 1 %g %gv%ga%g %g 0 0 1 %g %gZ' % (
        x+r, y, w-2*r, r, r, r, r, h-2*r, r, r, -r, r, 2*r-w, r, r, -r, -r, 2*r-h, r, r, r, -r)
    body = P('M0 0H%gV%gH0Z' % (WIDTH, HEIGHT)+hole, INK, op=.36, ex='fill-rule="evenodd"')+ring(x, y, w, h, r)+(tap(*finger, .9) if finger else '')
    drawn = subprocess.run(['rsvg-convert', '-w', str(PAPER[0]), '-h', str(PAPER[1])], input=svg(round(WIDTH), HEIGHT, body).encode(), capture_output=True, check=True)
    return Image.open(io.BytesIO(drawn.stdout)).convert('RGBA')


def photograph(name, code):
    way, spot, finger = SCREENS[name]
    picture = shoot(way, LANGUAGES[code])
    over = marks(spot, finger)
    picture.paste(over, (0, 0), over)
    picture.save(os.path.join(ART, 'screens', '%s-%s.jpg' % (name, code)), quality=84, optimize=True, progressive=True)


if __name__ == '__main__':
    subprocess.run([os.path.join(PROJECT, 'tools', 'run'), '--quick', 'pilot', '--help'], stdout=subprocess.DEVNULL, stderr=subprocess.DEVNULL)  # builds it
    os.makedirs(os.path.join(ART, 'screens'), exist_ok=True)
    wanted = [name for name in SCREENS if len(sys.argv) == 1 or any(part in name for part in sys.argv[1:])]
    with ThreadPoolExecutor(3) as pool:
        for done in [pool.submit(photograph, name, code) for name in wanted for code in LANGUAGES]: done.result()
