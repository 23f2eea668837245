#!/usr/bin/python3
"""Composes and renders the games' sounds, each by its file in sound/games/, and the table that leads the game's names
to them. sound/README.md tells how to write one. What it needs: xargs apt-get install -y < Workshop/sound/packages.txt

    ./make_sounds.py GAME ...            renders some games, or all; "casino" is the lobby with its popups and wheels
    ./make_sounds.py --names GAME ...    shows the names that a game asks for, and what they lead to
    ./make_sounds.py --notes GAME ...    shows the tunes' notes, by bars and chords
"""
import glob
import multiprocessing
import os
import sys
import zlib

HERE = os.path.dirname(os.path.abspath(__file__))

from sheets import CONTENT
from sound import names
from sound.places import PLACES

TUNE_BITS, EFFECT_BITS = 44000, 26000
HIGHEST = -1.3  # decibels of a peak


def seed_of(zone):
    return zlib.crc32(zone.encode())


def tunes(zone):
    """By their names: the three that a game has, or those of a place."""
    from sound import tune

    if zone in PLACES:
        return {name: tune.Tune(sound, seed_of(name)) for name, sound in PLACES[zone].tunes.items()}
    sound, seed = names.description(zone), seed_of(zone)
    return {
        "tune": tune.Tune(sound, seed),
        "tune_free": tune.Tune(tune.free_rounds(sound), seed, longest=24),
        "tune_bonus": tune.Tune(tune.bonus_game(sound), seed + 1, longest=24),
    }


def render(zone):
    """All its sounds, and the table that leads to them."""
    from sound import effects, opus
    from sound.waves import loudest, loudness, peak

    if zone in PLACES:
        place = PLACES[zone]
        sound, start = place.sound, f"{place.folder}/{place.start}"
        table = names.place_table(place)
        names.write(place.table, table)
    else:
        game = names.game_of(zone)
        sound, start = names.description(zone), f"{names.folders_of(zone, game)[0]}/{zone}_"
        table = names.write_table(zone, game)
    written = {}

    def add(path, samples, bits, loops, measure):
        """As loud as the samples, although what the file can't hold is missing there."""
        data = opus.encode(samples, bits, loops)
        if samples.any():
            heard = opus.decode(data)
            data = opus.amplified(data, min(measure(samples) - measure(heard), HIGHEST - peak(heard)))
        written[path] = data

    for name, tune in tunes(zone).items():
        path = f"{CONTENT}/Music/{name}.ogg" if zone == "casino" else f"{start}{name}.ogg"
        add(path, tune.render(), TUNE_BITS, True, loudness)
    wanted = {f"{os.path.dirname(start)}/{file}" for file in table.values()}
    for name, samples, loops in effects.all_of(
        sound, seed_of(zone), lambda name: f"{start}{names.file_name(name)}.ogg" in wanted
    ):
        add(f"{start}{names.file_name(name)}.ogg", samples, EFFECT_BITS, loops, loudest)
    for file in set(glob.glob(f"{start}*.ogg")) - set(written):
        os.remove(file)
    for path, data in written.items():
        with open(path, "wb") as file:
            file.write(data)
    return f"{zone}: {sum(map(len, written.values())) / 1024:.0f} KB"


def show_names(zone):
    game = names.game_of(zone)
    print(f"\n{game.title} ({zone})")
    table = names.table(zone, game)
    for name in sorted(set(game.sounds) | names.asked(zone, game)):
        print(f"    {name:60} {table.get(name, '–')}")
    print("    symbols:", ", ".join(dict.fromkeys(names.symbols(zone, game).values())))


def show_notes(zone):
    for name, tune in tunes(zone).items():
        print(f"\n{zone} {name}: {tune.sound.key}, {tune.seconds:.0f} s")
        print(tune.written())


if __name__ == "__main__":
    wishes = [argument for argument in sys.argv[1:] if argument.startswith("--")]
    zones = [argument for argument in sys.argv[1:] if not argument.startswith("--")]
    zones = zones or sorted(os.path.basename(file)[:-3] for file in glob.glob(f"{HERE}/sound/games/*.py")) + [*PLACES]
    if wishes:
        for zone in zones:
            {"--names": show_names, "--notes": show_notes}[wishes[0]](zone)
    elif len(zones) == 1:
        print(render(zones[0]))
    else:
        with multiprocessing.Pool() as pool:
            for line in pool.imap_unordered(render, zones):
                print(line, flush=True)
