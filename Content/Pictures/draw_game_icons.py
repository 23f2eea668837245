#!/usr/bin/env python3
"""Draws the games' icons in the lobby: game_icons.png with its property list. As draw.py, whose shapes it uses."""
import glob
import importlib
import os

from draw import HERE, sheet
from draw_lobby import FLAT, GAMES, UPRIGHT, icon
from slot_kit import shrink

for _file in sorted(glob.glob(f"{HERE}/Games/*.py")):  # those that have a pack bring their own look
    _zone = os.path.basename(_file)[:-3]
    _game = importlib.import_module(f"Games.{_zone}").GAME
    GAMES[_zone] = (GAMES.get(_zone, [FLAT])[0], _game.title.replace(" ", "\n"), _game.icon, *_game.colors)
ICONS = {}
for _name, (_, *_look) in GAMES.items():  # rows of games show flat icons alone, recent games upright ones
    for _ending, _own in (("vertical", UPRIGHT), ("horizontal", FLAT)):
        ICONS[f"{_name}_{_ending}.png"] = (*_own, lambda size=_own, look=_look: icon(size, *look))

if __name__ == "__main__":
    sheet("game_icons", ICONS, 2048)
    shrink("game_icons.png")
