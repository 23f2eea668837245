#!/usr/bin/env python3
"""Shows what there is to draw games with, or how a game's own pictures look.

    ./show_motifs.py PICTURE.png            all motifs with their names, by subject, and what games draw for themselves
    ./show_motifs.py PICTURE.png GAME       the game's scene and symbols, above those of Wonderland
    ./show_motifs.py PICTURE.png SUBJECT    a subject of motifs/, larger; "figures" are all people from head to foot
"""
import base64
import glob
import importlib
import inspect
import os
import sys

import draw
from draw import rounded, shape, text
from Games import wonderland
from motifs import figures, people, scaled
from sheets import HERE, alone, render, rendered, together

ACROSS, CELL = 1500, 130


def parts(names):
    """The modules of a folder, by their names."""
    return {
        name: importlib.import_module(f"{names}.{name}")
        for name in sorted(os.path.basename(file)[:-3] for file in glob.glob(f"{HERE}/{names}/[a-z]*.py"))
    }


def needs_nothing(motif):
    asked = inspect.signature(motif).parameters.values()
    return all(one.default is not one.empty or one.kind in (one.VAR_POSITIONAL, one.VAR_KEYWORD) for one in asked)


def motifs_of(module):
    """What can be drawn as it is: a symbol has a shadow, a scene is told its game."""
    symbols, scenes = {}, {}
    for name, motif in vars(module).items():
        if not inspect.isfunction(motif) or motif.__module__ != module.__name__ or name == "main":
            continue
        if list(inspect.signature(motif).parameters) == ["game"]:
            scenes[name] = lambda motif=motif: motif(wonderland.GAME)  # for those that take its colours
        elif needs_nothing(motif) and "url(#shadow)" in str(drawn := motif()):
            symbols[name] = lambda drawn=drawn: drawn
    return symbols, scenes


class Board:
    """Rows of named pictures, each rendered alone."""

    def __init__(self):
        self.height, self.body = 0, ""

    def add(self, heading, pictures, size, scale):
        """The pictures are pairs of a name and a function, of that size, and shown in that scale."""
        if not pictures:
            return
        self.body += (
            f'<text x="8" y="{self.height + 25}" font-family="League Spartan ExtraBold" font-size="21"'
            f' fill="#ffd84a">{heading}</text>'
        )
        self.height += 34
        width, height = round(size[0] * scale), round(size[1] * scale)
        across = max(1, ACROSS // (width + 8))
        files = together(
            lambda one: rendered(one[0], width, height, scaled(scale, alone(one[1]()))),
            pictures,
        )
        for i, ((name, _), file) in enumerate(zip(pictures, files)):
            x, y = 4 + i % across * (width + 8), self.height + i // across * (height + 20)
            self.body += (
                f'<image x="{x}" y="{y}" width="{width}" height="{height}"'
                f' href="data:image/png;base64,{base64.b64encode(file).decode()}"/>'
                + text(
                    x + width / 2, y + height + 13, min(13, 1.7 * width / max(1, len(name))), name, "#fff", "#1c2c44", 3
                )
            )
        self.height += -(-len(pictures) // across) * (height + 20) + 6

    def write(self, file):
        render(ACROSS, self.height, rounded(0, 0, ACROSS, self.height, 0, "#3a5878") + self.body, os.path.abspath(file))


def sign(words):
    """Stands before the motifs of a module."""
    return "", lambda: shape("M4,40 H104 L126,65 L104,90 H4 Z", "#1c2c44", "#ffd84a", 3) + text(
        58, 72, min(24, 170 / len(words)), words, "#ffd84a", "#1c2c44", 1
    )


def name_of(motif):
    """Of a function, also when it has been given some of its arguments; these tell it from others then."""
    given = ", ".join(str(one) for one in getattr(motif, "args", ()) if isinstance(one, (str, int, float)))
    return maker(motif).__name__.strip("<>") + (f" {given}" if given else "")


def maker(motif):
    return getattr(motif, "func", motif)


def own(game):
    """Its symbols without the kit's letters."""
    return {
        name_of(motif): motif
        for motif in (*game.own, game.wild, game.scatter, game.bonus)
        if motif and needs_nothing(motif) and "url(#shadow)" in motif()
    }


def main(file, name=None):
    board, games, subjects = Board(), parts("Games"), parts("motifs")
    if name in games:
        game = games[name].GAME
        board.add(game.title, [("scene", lambda: game.scene(game))] if game.scene else [], (1136, 640), 0.8)
        board.add("On the reels", list((game.symbols() or own(game)).items()), (CELL, CELL), 1)
        board.add(
            "More of its pictures",
            [
                (frame.split("/")[-1][:-4], picture[2])
                for frame, picture in game.pictures.items()
                if isinstance(picture, tuple) and max(picture[:2]) <= 150
            ],
            (150, 150),
            0.7,
        )
        board.add("Wonderland's", list(wonderland.GAME.symbols().items()), (CELL, CELL), 1)
    elif name == "figures":
        everybody = motifs_of(people)[0].keys() - {"person"}
        board.add(
            "motifs.figures",
            [(who, lambda who=who: getattr(people, who)(figures.standing)) for who in sorted(everybody)],
            (240, 400),
            0.75,
        )
    elif name:
        symbols, scenes = motifs_of(subjects[name])
        board.add(f"motifs.{name}", list(symbols.items()), (CELL, CELL), 1)
        board.add("Scenes", list(scenes.items()), (1136, 640), 0.43)
    else:
        found = [(subject, motifs_of(module)) for subject, module in subjects.items() if module != figures]
        symbols = [(subject, drawn) for subject, (drawn, _) in found] + [("draw.py", motifs_of(draw)[0])]
        symbols += [
            (
                f"{zone}.py",
                {
                    symbol: motif
                    for symbol, motif in own(module.GAME).items()
                    if maker(motif).__module__.startswith("Games")
                },
            )
            for zone, module in games.items()
        ]
        board.add(
            "motifs/, draw.py, and Games/",
            [one for module, drawn in symbols if drawn for one in (sign(module), *drawn.items())],
            (CELL, CELL),
            0.57,
        )
        board.add(
            "Scenes",
            [(f"{subject}.{scene}", motif) for subject, (_, scenes) in found for scene, motif in scenes.items()],
            (1136, 640),
            0.158,
        )
    board.write(file)


if __name__ == "__main__":
    if not 2 <= len(sys.argv) <= 3:
        sys.exit(__doc__)
    main(*sys.argv[1:])
