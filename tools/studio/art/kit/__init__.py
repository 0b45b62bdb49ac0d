"""The interface in pictures: buttons, icons, currencies and cards as the game shows them, for help, events and store.

  import kit
  kit.button(0, 0, 120, "gold", "play")      SVG text, with its left upper corner at 0, 0

It refers to paints and frames by name; whoever writes the file adds those it uses from kit.DEFINITIONS.
Where it says filter="url(#b4)", pages/soft.py draws a blur of 4 units, as stacked shapes.
A new icon is a line in icons.py, a new colour one in paint.py.
"""

from grades import GRADES
from kit.cards import empty_slot, feathers, large_card, material, shield, small_card
from kit.controls import button, dot, gauge, glass, inset, rectangle, slider, toggle
from kit.icons import ICONS, icon
from kit.lettering import escaped, outline, text, text_width
from kit.paint import COLOURS, DEFINITIONS, define, linear, radial
from kit.pointers import ring, tap
from kit.signs import CURRENCIES, FIVE, currency, emblem, kestrel, kestrel_bars
