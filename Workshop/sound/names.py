"""Which file a game's names for sounds lead to. The game's code and configuration ask for some thousand names; a table
in its pack leads them to its own files."""
import functools
import glob
import importlib
import json
import os
import re

from game_files import property_list
from sheets import CONTENT
from sound.places import PLACES

REELS = 15  # the most that a game has

# What all games may ask for, by the moments of effects.py that take their place in a game.
STANDARD = {
    name: moment
    for moment, names in {
        "reel_1": "slots_reel_stop.wav",
        "reel_2": "DB_reel_stop.wav",
        "reels": "slots_reels.wav",
        "win": "slots_win.wav",
        "line": "DB_winning_line.wav",
        "great_win": "slots_great_win.wav",
        "triumph": "Gift_Level_Up.wav DB_congr_popup.wav TournamentsWinPopup.wav rozoduzederu_bonus_summary.wav",
        "counting": "slots_counting.wav megawinCounter.mp3",
        "scatter_1": "slots_scatter_1.wav",
        "scatter_2": "slots_scatter.wav slots_scatter_2.wav generic_mechanicalslots_sfx_Scatter_Icon.wav",
        "scatter_3": "slots_scatter_3.wav",
        "suspense": "slots_suspense.wav",
        "feature": "Gift_Free_Rounds.wav BonusAlertAppearance.wav",
        "money": "coins.wav MoneyFlare.wav",
        "collect": "SB_collect.wav DB_collect.wav BonusDistributionClick.wav",
        "credited": "Coins_Credited.wav SB_wheel_spin_finished.wav BonusSupportAppearance.wav",
        "praise": "QZ_congrats.wav",
        "start": "QZ_startspin.wav SB_startspin.wav",
        "whoosh": "SB_enter.wav",
        "fly": "SB_flying_multiplier_moves.wav",
        "sparkle": "DB_sparkle_animation.wav",
        "bell": "SB_bellring.wav",
        "spell": "SB_electric.wav",
        "bang": "firework_bang.wav",
        "thud": "SB_slot_bounce.wav SB_wheel_bounce.wav",
        "tick": "SB_tick.wav",
        "light": "SB_Light.wav DB_day_blink.wav",
        "chosen": "DB_day_chosen.wav",
        "loss": "DB_stop_daily_bonus.wav",
        "wheel": "slots_wheel.wav",
        "rustle": "cards_scratched.wav",
        "tune": "Music/rounds.ogg",
        "tune_free": "Music/free_rounds.ogg",
        "tune_bonus": "Music/bonus_game.ogg",
    }.items()
    for name in names.split()
} | {f"slots_reel_stop_{reel}.wav": f"reel_{reel % 5 + 1}" for reel in range(REELS)}


def description(zone):
    """None for a game that has no sounds of its own."""
    try:
        return importlib.import_module(f"sound.games.{zone}").SOUND
    except ModuleNotFoundError as error:
        if error.name in (f"sound.games.{zone}", "sound.games"):
            return None
        raise


class DrawnElsewhere:
    """In place of a description, for a game that has a script of its own."""

    sounds, is_built_in = {}, False

    def __init__(self, zone):
        with open(f"{CONTENT}/Server/SlotMachines/{zone}.json") as file:
            self.prefix = json.load(file)["Prefix"]
        with open(f"{CONTENT}/Server/Zones/{zone}.json") as file:
            self.title = json.load(file)["ZoneData"]["DisplayName"]

    def symbols(self):
        return [*(f"Icon{i}" for i in range(1, 10)), "WildCard", "Scatter", "Bonus"]

    def item(self, name):
        return self.prefix + name


def game_of(zone):
    if not os.path.exists(f"{CONTENT}/../Workshop/Games/{zone}.py"):
        return DrawnElsewhere(zone)
    return importlib.import_module(f"Games.{zone}").GAME


def file_name(name):
    """Of an own sound: "Shield Maiden" becomes "shield_maiden"."""
    return re.sub(r"\W+", "_", name.lower()).strip("_")


def own_sound(name, sound):
    """The longest entry of the description that the name ends with."""
    stem = name.rsplit(".", 1)[0].strip()
    found = [
        entry for entry in sound.names if re.search(rf"(^|[^a-zA-Z0-9]|(?<=[a-z])(?=[A-Z])){re.escape(entry)}$", stem)
    ]
    return max(found, key=len, default=None)


def moment_of(name, standard):
    """What a name that no description mentions stands for."""
    if re.search(r"mega.?win(?!.*counter)", name, re.I):
        return "great_win"
    if reel := re.search(r"stop\w*[_-](\d+)\.", name, re.I):
        return f"reel_{int(reel[1]) % 5 + 1}"
    if re.search("reel.?loop", name, re.I):
        return "reels"
    if number := re.search(r"scatter_?([123])\.wav$", name, re.I):
        return f"scatter_{number[1]}"
    if standard in STANDARD:
        return STANDARD[standard]
    if name.endswith(".mp3") or "Music/" in standard:
        return "tune_free" if re.search("free|scatter|fast", name, re.I) else "tune_bonus" if "onus" in name else "tune"
    return None


def folders_of(zone, game):
    """The one of its sounds, and the one of its table."""
    if game.is_built_in:
        return f"{CONTENT}/Sounds", f"{CONTENT}/Configuration"
    return (f"{CONTENT}/Games/{zone}",) * 2


def named_in(*patterns):
    """The names of sounds in files of the project. Those of reels have numbers."""
    found = set()
    for path in sorted(path for pattern in patterns for path in glob.glob(f"{CONTENT}/../{pattern}")):
        with open(path) as file:
            found |= set(re.findall(r"""[>" ]([^<>"\n ]+\.(?:wav|mp3|ogg))\b""", file.read()))
    numbered = {name % reel for name in found if re.search(r"stop\w*_%d", name, re.I) for reel in range(REELS)}
    return {name for name in found | numbered if "%" not in name and name[0] != "."}


@functools.cache
def asked_by_all():
    """What games ask for that say nothing else."""
    return named_in(
        "Classes/Play/*.*",
        "Classes/Play/*/*.*",
        "Classes/Play/*/*/*.*",
        "Classes/Games/Shared/*",
        "Content/Configuration/*base_configuration.plist",
        "Content/Configuration/slots_*.plist",
        "Content/BonusGames/*.plist",
        "Content/Layouts/Games/*",
        "Content/Layouts/Bonus/*",
    )


def asked(zone, game):
    """What its configuration and its classes ask for."""
    with open(f"{CONTENT}/../Classes/Games/GameList.cpp") as file:
        scene = re.search(rf'{{"{zone}", create<(\w+)SceneLayer', file.read())
    folder = os.path.relpath(folders_of(zone, game)[1], f"{CONTENT}/..")
    own = f"Classes/Games/{scene[1]}/*" if scene else "none"
    return named_in(own, f"{folder}/{zone}*configuration*.plist", f"Content/Configuration/{zone}*.plist")


def symbols(zone, game):
    """By what is called a line of them: their pay rules, or their names on the server."""
    with open(f"{CONTENT}/Server/SlotMachines/{zone}.json") as file:
        rules = re.findall(r'"PayRule": "([^"]+)"', file.read())
    names = game.symbols()
    return {rule: rule.strip() for rule in rules} | dict(zip(names, names)) | {game.item(name): name for name in names}


def casino_file(standard):
    """That of the lobby, for buttons and for games without sounds of their own."""
    return place_table(PLACES["casino"]).get(standard, standard)


def place_table(place):
    names = {} if not place.is_for_all else {name: f"{place.start}{moment}.ogg" for name, moment in STANDARD.items()}
    return names | {
        name: f"{own}.ogg" if own.startswith("Music/") else f"{place.start}{file_name(own)}.ogg"
        for own, asked in place.names.items()
        for name in asked.split()
    }


def table(zone, game):
    """The files by the names that the game asks for."""
    sound = description(zone)
    lines = {f"slots_icon_{number}.wav": "" for number in range(1, 13)}  # some games count them
    lines |= {f"slots_icon_{rule}.wav": symbol for rule, symbol in symbols(zone, game).items()}
    if not sound:
        return {
            name: casino_file(standard)
            for name, standard in (dict.fromkeys(lines, "slots_win.wav") | game.sounds).items()
        }
    names, unused = {}, set(sound.names)
    for name in sorted(asked(zone, game) | asked_by_all() & set(STANDARD) | set(game.sounds)):
        standard = game.sounds.get(name, name)
        if own := own_sound(name, sound):
            unused.discard(own)
            names[name] = f"{zone}_{file_name(own)}.ogg"
        elif moment := moment_of(name, standard):
            names[name] = f"{zone}_{moment}.ogg"
        elif name in game.sounds:
            names[name] = casino_file(standard)
    for name, symbol in lines.items():  # for games that have no names of their own for them
        names[name] = f"{zone}_{file_name(symbol) if symbol in unused else 'win'}.ogg"
    if unused := unused - set(lines.values()):
        print(f"{zone}: nothing asks for {', '.join(sorted(unused))}")
    return names


def write(path, names):
    with open(path, "w") as file:
        file.write(property_list({"filenames": dict(sorted(names.items()))}))


def write_table(zone, game):
    names = table(zone, game)
    if names:
        write(f"{folders_of(zone, game)[1]}/{zone}_audio_filename_lookup_android.plist", names)
    return names
