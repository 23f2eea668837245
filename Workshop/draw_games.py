#!/usr/bin/env python3
"""Draws the slot games, each by its file in Games/, which says how it looks; slot_kit.py and game_pack.py make the
rest. Into a game's resource pack go a sheet with its descriptor, the scene behind the reels, the loading screen and the
pay table; its icons go to GameIcons/, where the lobby finds them.

    ./draw_games.py [GAME ...]            draws some games, or all and what they share
    ./draw_games.py --texts [GAME ...]    writes only what isn't drawn: configuration, layouts and what the server knows
"""
import glob
import importlib
import json
import os
import re
import sys

from draw_lobby import draw_icons, in_two_lines
from game_files import EVERY_GAME, SERVER, find_idle
from game_pack import SHARED, draw_pack, heighten, lines_board, write_texts
from sheets import CONTENT, HERE, render, sheet, shrink

PAGE = f"{HERE}/../Classes/Games/README.md"
DESCRIBED = sorted(os.path.basename(file)[:-3] for file in glob.glob(f"{HERE}/Games/*.py"))
STAR = r" \*"
INDEX = re.compile(r"(?<=\| zone \| title \| class \|\n\|---\|---\|---\|\n)(\|.*\n)*")


def index():
    """A line for each game: its name on the server, with a star if its entry there is written by hand, its title, and
    the class of its scene."""
    with open(f"{HERE}/../Classes/Games/GameList.cpp") as file:
        scenes = dict(re.findall(r'^    \{"(\w+)", create<(\w+)', file.read(), re.M))
    lines = ""
    for file in sorted(glob.glob(f"{SERVER}/Zones/*.json")):
        zone = os.path.basename(file)[:-5]
        if zone == "every_game":
            continue
        with open(file) as entry:
            title = json.load(entry)["ZoneData"]["DisplayName"]
        is_described = zone in DESCRIBED and importlib.import_module(f"Games.{zone}").GAME.machine
        scene = f"`{scenes[zone]}`" if zone in scenes else ""
        lines += f"| `{zone}`{'' if is_described else STAR} | {title} | {scene} |\n"
    return lines


def write_index():
    with open(PAGE) as file:
        page = file.read()
    with open(PAGE, "w") as file:
        file.write(INDEX.sub(lambda _: index(), page, 1))


if __name__ == "__main__":
    if not sys.argv[1:]:
        sheet("slots", SHARED, 2040)
        render(*lines_board(EVERY_GAME["Lines"]), "usual_lines.png")
        shrink("slots.png", "usual_lines.png")
        for _name in ("cards", "dice", "shells"):
            heighten(f"{CONTENT}/Layouts/Bonus/{_name}")
    _texts_only = sys.argv[1:2] == ["--texts"]
    for _zone in sys.argv[1 + _texts_only :] or DESCRIBED:
        _game = importlib.import_module(f"Games.{_zone}").GAME
        if _fault := find_idle(_zone, _game):
            sys.exit(_fault)
        if _texts_only:
            write_texts(_zone, _game)
            continue
        draw_pack(_zone, _game)
        draw_icons(_zone, in_two_lines(_game.title), _game.icon, *_game.colors)
    write_index()
