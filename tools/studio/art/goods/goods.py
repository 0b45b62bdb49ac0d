"""A sheet that knows all goods."""

from goods.cards import Cards
from goods.packs import Packs
from goods.places import Places
from goods.things import Things
from goods.tickets import Tickets


class Goods(Packs, Cards, Tickets, Things, Places):
    """An object is drawn round its own origin: `with sheet.at(x, y, size, turn):` places it."""
