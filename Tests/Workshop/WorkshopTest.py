"""Checks the scripts that draw the games: how they are written, that each can be loaded, and that what is checked in is
what the descriptions say. And that the page on the code names what there is."""
import filecmp
import importlib
import os
import pathlib
import plistlib
import re
import shutil
import subprocess
import sys
import tempfile
import unittest
import xml.etree.ElementTree
from unittest import mock

ROOT = pathlib.Path(__file__).resolve().parents[2]
WORKSHOP = ROOT / "Workshop"
SCRIPTS = [WORKSHOP, ROOT / "Tests/Workshop", ROOT / "new-game"]
DRAWN_ANEW = ("bankheist", "photosafari")  # small ones
# At the end of a round, where a game has no such wins or shows them in another way. A new step is for all games, or is
# added here.
DISPENSABLE_STEPS = {"EpicWin", "BigWin", "CashBack", "CashBackSummary", "ScatterAnimation"}

sys.path.insert(0, str(WORKSHOP))
sys.dont_write_bytecode = True


def run(*command, folder=ROOT):
    done = subprocess.run(command, cwd=folder, capture_output=True, text=True)
    return "" if done.returncode == 0 else done.stdout + done.stderr or f"ended with {done.returncode}"


def differences(one, other):
    """The files of two folders that aren't the same to the byte."""
    compared = filecmp.dircmp(one, other)
    different = filecmp.cmpfiles(one, other, compared.common_files, shallow=False)[1]
    found = [f"{one}/{name}" for name in different + compared.left_only + compared.right_only]
    for name in compared.common_dirs:
        found += differences(f"{one}/{name}", f"{other}/{name}")
    return found


class Workshop(unittest.TestCase):
    def test_is_formatted_and_has_no_unused_names(self):
        self.assertEqual(run("black", "--check", *SCRIPTS), "", "black mends it")
        self.assertEqual(run("pyflakes3", *SCRIPTS), "")
        files = [file for place in SCRIPTS for file in (place.rglob("*.py") if place.is_dir() else [place])]
        lines = ((file, line) for file in files for line in file.read_text().splitlines())
        self.assertEqual([f"{file}: {line}" for file, line in lines if len(line) > 120], [], "black doesn't cut texts")

    def test_every_script_can_be_loaded(self):
        for file in sorted(WORKSHOP.rglob("*.py")):
            name = ".".join(file.relative_to(WORKSHOP).with_suffix("").parts).removesuffix(".__init__")
            with self.subTest(name):
                module = importlib.import_module(name)
                if name.startswith("Games."):
                    self.assertTrue(module.GAME.title)

    def test_shows_its_motifs(self):
        show_motifs = importlib.import_module("show_motifs")
        sheets = importlib.import_module("sheets")

        def read(name, width, height, body):
            """In place of drawing them, which takes a minute."""
            sheets.check(name, body)
            xml.etree.ElementTree.fromstring(f"<svg>{body}</svg>")
            return b""

        with mock.patch.object(show_motifs, "rendered", read), mock.patch.object(show_motifs, "render") as written:
            for subject in (None, "figures", "scenery", "wonderland"):
                with self.subTest(subject):
                    show_motifs.main("motifs.png", subject)
                    self.assertGreater(written.call_args[0][1], 0)
        with tempfile.TemporaryDirectory() as folder:
            picture = f"{folder}/space.png"
            self.assertEqual(run(sys.executable, "show_motifs.py", picture, "space", folder=WORKSHOP), "")
            self.assertGreater(os.path.getsize(picture), 0)

    def test_games_are_what_their_descriptions_say(self):
        with tempfile.TemporaryDirectory() as folder:
            for name in ("Content", "Workshop", "Classes/Games", "Classes/Play"):
                shutil.copytree(ROOT / name, f"{folder}/{name}", ignore=shutil.ignore_patterns("__pycache__"))
            games = sorted(file.stem for file in (WORKSHOP / "Games").glob("*.py"))
            for arguments in (["--texts", *games], DRAWN_ANEW):
                self.assertEqual(run(sys.executable, "draw_games.py", *arguments, folder=f"{folder}/Workshop"), "")
            self.assertEqual(
                differences(f"{folder}/Content", str(ROOT / "Content")), [], "draw_games.py writes them anew"
            )

    def test_descriptions_say_nothing_in_vain(self):
        game_files = importlib.import_module("game_files")
        for file in sorted((WORKSHOP / "Games").glob("*.py")):
            game = importlib.import_module(f"Games.{file.stem}").GAME
            self.assertEqual(game_files.find_idle(file.stem, game), "")
            with mock.patch.object(game, "weights", {"WildCard": 2}):
                self.assertEqual("weights= " in game_files.find_idle(file.stem, game), game.machine is None, file.stem)

    def test_no_game_goes_without_a_step_of_the_rounds_end(self):
        """Some have a list of their own, for another order; a step that it lacks would silently not be taken."""
        steps = set(importlib.import_module("game_files").ROUND_END) - DISPENSABLE_STEPS
        lacking = {}
        for file in sorted((ROOT / "Content").rglob("*configuration*.plist")):
            settings = plistlib.loads(file.read_bytes())
            own = settings.get("~Game", settings.get("Game", {})).get("RoundCompletionActionSequence", steps)
            if missing := steps - set(own):
                lacking[file.name] = missing
        self.assertEqual(lacking, {}, "draw_games.py writes lists made with round_end(); mend the others")

    def test_scenes_fill_long_phones(self):
        """They are drawn for 1136 × 640, and shown larger; a layout without a size is a part of another one."""
        drawn = (1136).to_bytes(4, "big") + (640).to_bytes(4, "big")
        for file in (ROOT / "Content/Games").glob("*/*.ccbi"):
            layout = file.read_text()
            for name, more in re.findall(r"\n +frame (\w+\.png)((?:\n +[a-z].*)*)", layout):
                scene = file.parent / name
                if "\n  size 0 0\n" not in layout and scene.is_file() and scene.read_bytes()[16:24] == drawn:
                    self.assertRegex(more, r"\n +scale (1\.[1-9]|[2-9])", f"{name} in {file.name}")

    def test_the_page_on_games_lists_them_all(self):
        draw_games = importlib.import_module("draw_games")
        listed = draw_games.INDEX.search((ROOT / "Classes/Games/README.md").read_text())[0]
        self.assertEqual(listed, draw_games.index(), "draw_games.py writes it anew")

    def test_the_page_on_the_code_names_what_there_is(self):
        classes = ROOT / "Classes"
        words = set()
        for file in [*classes.rglob("*.h"), *classes.rglob("*.cpp")]:
            words.update(re.findall(r"\w+", file.read_text()))
        for name in re.findall(r"`([\w/.*]+)(?:\(\))?`", (classes / "README.md").read_text()):
            with self.subTest(name):
                self.assertTrue(set(re.split(r"\W+", name)) <= words or [*classes.glob(name)])


if __name__ == "__main__":
    unittest.main()
