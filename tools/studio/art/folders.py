"""Where the drawing programs find each other and where they put what they draw."""

import os

STUDIO = os.path.dirname(os.path.abspath(__file__))
PROJECT = os.path.dirname(os.path.dirname(os.path.dirname(STUDIO)))
TABLES, TEXTS, ART = (os.path.join(PROJECT, "world", name) for name in ("tables", "texts", "art"))
DRAWINGS, RECIPES = os.path.join(ART, "drawings"), os.path.join(ART, "recipes")
SHEETS = os.path.join(PROJECT, "build", "sheets")  # overviews, to look at
