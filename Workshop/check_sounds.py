#!/usr/bin/python3
"""Listens to all sounds: loudness by EBU R 128, peaks, seams of loops, and how effects begin and end. And it looks for
names that lead nowhere, and for tunes that two games share. ./test runs it, with GAME ... it checks only those.

    ./check_sounds.py [GAME ...]
"""
import difflib
import glob
import multiprocessing
import os
import plistlib
import sys

HERE = os.path.dirname(os.path.abspath(__file__))

import numpy as np
from sheets import CONTENT
from sound import effects, names, opus, theory, tune
from sound.places import PLACES
from sound.waves import RATE, decibels, loudest, loudness, peak

BESIDE = 1.5  # LU that an effect may lie beside its kind; a tune a third of it
HIGHEST = -1  # decibels of a peak
LATEST = 0.01  # seconds until an effect is heard


def sounds_of(zone):
    return PLACES[zone].sound if zone in PLACES else names.description(zone)


def kinds(zone):
    """The loudness of each effect by its file's name, and whether it is a loop."""
    found = {name: (loudness, loops) for name, (_, loudness, loops) in effects.MOMENTS.items()}
    for name, text in sounds_of(zone).names.items():
        manner = effects.manner_of(text)[0]
        found[names.file_name(name)] = effects.MANNERS[manner][0], manner == "loop"
    return found


def has_seam(sound):
    """Whether the step from the last sample to the first is larger than those around it."""
    around = np.concatenate((sound[:, -RATE // 50 :], sound[:, : RATE // 50]), axis=1)
    steps = np.abs(np.diff(around, axis=1)).max(0)
    middle = sound[:, -RATE // 50 :].shape[1] - 1
    return steps[middle] > 1.5 * np.delete(steps, middle).max() + 0.002


def faults_of(path, loudness_wanted, loops):
    """None is wanted of a tune."""
    sound = opus.read(path)
    if sound is None or not sound.size:
        return ["can't be read"]
    highest = np.abs(sound).max()
    if highest < 1e-4:
        return [] if path.endswith("silence.ogg") else ["is silent"]
    found = []
    is_tune = loudness_wanted is None
    wanted, heard = (tune.LOUDNESS, loudness(sound)) if is_tune else (loudness_wanted, loudest(sound))
    if abs(heard - wanted) > (BESIDE / 3 if is_tune else BESIDE):
        found.append(f"has {heard:.1f} LUFS, not {wanted}")
    if peak(sound) > HIGHEST:
        found.append(f"has a peak of {peak(sound):.1f} dB")
    if loops:
        return found + ["has a step at its seam"] * int(has_seam(sound))
    level = np.abs(sound).max(0)
    begin = np.flatnonzero(level > decibels(-30) * highest)[0] / RATE
    if begin > LATEST:
        found.append(f"begins {1000 * begin:.0f} ms late")
    if level[-RATE // 200 :].max() > decibels(-30) * highest:
        found.append("breaks off")
    return found


def check(zone):
    """What is wrong with a game's sounds, a line each."""
    if zone in PLACES:
        place = PLACES[zone]
        start, table_file, tunes = f"{place.folder}/{place.start}", place.table, place.tunes
    else:
        game = names.game_of(zone)
        folders = names.folders_of(zone, game)
        start, table_file = f"{folders[0]}/{zone}_", f"{folders[1]}/{zone}_audio_filename_lookup_android.plist"
        tunes = "tune", "tune_free", "tune_bonus"
    found, known = [], kinds(zone)
    files = set(glob.glob(f"{start}*.ogg"))
    if zone == "casino":
        files |= set(glob.glob(f"{CONTENT}/Music/*.ogg"))
    for path in sorted(files):
        name = os.path.basename(path).removeprefix(os.path.basename(start)).removesuffix(".ogg")
        if name not in known and name not in tunes:
            found.append(f"{path}: nothing describes it; make_sounds.py removes it")
            continue
        found += [f"{path} {fault}" for fault in faults_of(path, *((None, True) if name in tunes else known[name]))]
    with open(table_file, "rb") as file:
        table = plistlib.load(file)["filenames"]
    own, common = os.path.dirname(start), f"{CONTENT}/Sounds"
    for file, name in {file: name for name, file in table.items()}.items():
        if not any(os.path.exists(f"{folder}/{file}") for folder in (own, common, CONTENT)):
            found.append(f"{zone}: {name} leads to {file}, which doesn't exist")
    return found


def melody(sound):
    """Its steps and lengths; the key doesn't matter."""
    tones = theory.read(sound.motif)
    return [(after.degree - tone.degree, tone.length) for tone, after in zip(tones, tones[1:])]


def shared_tunes(sounds):
    melodies = {name: melody(sound) for name, sound in sounds.items()}
    ordered = sorted(melodies)
    for i, one in enumerate(ordered):
        for other in ordered[i + 1 :]:
            likeness = difflib.SequenceMatcher(None, melodies[one], melodies[other], False)
            if likeness.quick_ratio() > 0.8 and likeness.ratio() > 0.8:
                yield f"{one} and {other} have nearly the same tune"


if __name__ == "__main__":
    _games = sorted(os.path.basename(file)[:-3] for file in glob.glob(f"{HERE}/sound/games/*.py"))
    with multiprocessing.Pool() as _pool:
        _found = [line for lines in _pool.imap(check, sys.argv[1:] or [*_games, *PLACES]) for line in lines]
    _found += shared_tunes({_zone: names.description(_zone) for _zone in _games})
    sys.exit("\n".join(_found) or 0)
