#!/usr/bin/python3
"""Composes and renders the games' sounds, each by its file in sound/games/, and the table that leads the game's names
to them. sound/README.md tells how to write one. What it needs: xargs apt-get install -y < Workshop/sound/packages.txt

    ./make_sounds.py GAME ...            renders some games, or all
    ./make_sounds.py --names GAME ...    shows the names that a game asks for, and what they lead to
    ./make_sounds.py --notes GAME ...    shows the tunes' notes, by bars and chords
"""
import glob
import importlib
import multiprocessing
import os
import re
import sys
import zlib

HERE = os.path.dirname(os.path.abspath(__file__))

from sheets import CONTENT
from sound import names

TUNE_BITS, EFFECT_BITS = 44000, 26000


def tunes(zone, sound):
    """Of the three that a game has, by their names."""
    from sound import tune

    seed = zlib.crc32(zone.encode())
    return {
        "tune": tune.Tune(sound, seed),
        "tune_free": tune.Tune(tune.free_rounds(sound), seed, longest=24),
        "tune_bonus": tune.Tune(tune.bonus_game(sound), seed + 1, longest=24),
    }


def render(zone):
    from sound import effects
    from sound import opus

    sound = names.description(zone)
    game = importlib.import_module(f"Games.{zone}").GAME
    folder = names.folders_of(zone, game)[0]
    for file in glob.glob(f"{folder}/{zone}_*.ogg"):
        os.remove(file)
    total = 0
    names.write_table(zone, game)

    def write(name, samples, bits, loops):
        nonlocal total
        data = opus.encode(samples, bits, loops)
        total += len(data)
        with open(f"{folder}/{zone}_{name}.ogg", "wb") as file:
            file.write(data)

    for name, tune in tunes(zone, sound).items():
        write(name, tune.render(), TUNE_BITS, True)
    for name, samples, loops in effects.all_of(sound, zlib.crc32(zone.encode())):
        write(names.file_name(name), samples, EFFECT_BITS, loops)
    return f"{zone}: {total / 1024:.0f} KB"


def show_names(zone):
    game = importlib.import_module(f"Games.{zone}").GAME
    print(f"\n{game.title} ({zone})")
    table = names.table(zone, game)
    for name in sorted(set(game.sounds) | names.asked(zone, game)):
        print(f"    {name:60} {table.get(name, '–')}")
    with open(f"{CONTENT}/Server/SlotMachines/{zone}.json") as file:
        rules = re.findall(r'"PayRule": "([^"]+)"', file.read())
    print("    symbols:", ", ".join(rules or [name for name in game.regular() if name[4:].isdigit()]))


def show_notes(zone):
    for name, tune in tunes(zone, names.description(zone)).items():
        print(f"\n{zone} {name}: {tune.sound.key}, {tune.seconds:.0f} s")
        print(tune.written())


if __name__ == "__main__":
    wishes = [argument for argument in sys.argv[1:] if argument.startswith("--")]
    zones = [argument for argument in sys.argv[1:] if not argument.startswith("--")]
    zones = zones or sorted(os.path.basename(file)[:-3] for file in glob.glob(f"{HERE}/sound/games/*.py"))
    if wishes:
        for zone in zones:
            {"--names": show_names, "--notes": show_notes}[wishes[0]](zone)
    elif len(zones) == 1:
        print(render(zones[0]))
    else:
        with multiprocessing.Pool(4, maxtasksperchild=1) as pool:
            for line in pool.imap_unordered(render, zones):
                print(line, flush=True)
