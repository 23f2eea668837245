#!/usr/bin/env python3
"""Draws the slot games, each by its file in Games/, which says how it looks and slot_kit.py makes the rest. Into a game's
resource pack go a sheet with its descriptor, the scene behind the reels, the loading screen and the pay table. As
draw.py, and pngquant makes the pictures small.

    ./draw_games.py [GAME ...]     draws some games, or all and what they share
"""
import glob
import importlib
import os
import sys

from draw import HERE, sheet
from slot_kit import SHARED, draw_pack, heighten, shrink

if __name__ == "__main__":
    if not sys.argv[1:]:
        sheet("slots", SHARED, 2040)
        shrink("slots.png")
        for _name in ("cards", "dice", "shells"):
            heighten(f"{HERE}/../Layouts/Bonus/{_name}")
    for _zone in sys.argv[1:] or sorted(os.path.basename(file)[:-3] for file in glob.glob(f"{HERE}/Games/*.py")):
        draw_pack(_zone, importlib.import_module(f"Games.{_zone}").GAME)
