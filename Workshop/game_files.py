"""What follows from a game's description besides its pictures: its configuration, the layouts of its machine, and what
the server and the lobby know of it. A game says each thing once, in Games/."""
import itertools
import json
import os
import plistlib
from collections.abc import Callable, Iterable
from dataclasses import KW_ONLY, dataclass, field
from xml.sax.saxutils import escape

from layouts import Node, fade, include, label, layout, node, page, plate, sprite, timeline
from sheets import CONTENT

SERVER = os.path.join(CONTENT, "Server")

CLICK, BELL, CHEER, WON, STOP = (
    "button_click.wav",
    "slots_scatter.wav",
    "Gift_Free_Rounds.wav",
    "slots_win.wav",
    "slots_reel_stop.wav",
)  # sounds that most games have

# ---- The end of a round

with open(f"{CONTENT}/Configuration/slots_base_configuration.plist", "rb") as _file:
    ROUND_END = plistlib.load(_file)["Game"]["RoundCompletionActionSequence"]


def round_end(without=(), then=None):
    """The usual actions, without some, and with others after those of these names: {"BigWin": "MultipleInARowWin"}."""
    then = then or {}
    actions = [action for action in ROUND_END if action not in without]
    return [one for action in actions for one in (action, *([then[action]] if action in then else []))]


# For games whose player picks his free rounds on the reels: only then they are told.
PICK_BEFORE_WELCOME = round_end(without=("EpicWin", "BigWin", "Scatter"), then={"ScatterAnimation": "Scatter"})


# ---- Property lists


class Replaced(dict):
    """A section that takes the place of the one in the base configuration; all others are merged into that."""


class ByDevice:
    """A setting that differs between phones and tablets."""

    def __init__(self, phone, tablet):
        self.phone, self.tablet = phone, tablet


def merged(base, changes):
    """None takes a key away."""
    if not isinstance(changes, dict) or not isinstance(base, dict) or isinstance(changes, Replaced):
        return changes
    result = type(base)(base)
    for key, value in changes.items():
        if value is None:
            result.pop(key, None)
        else:
            result[key] = merged(result.get(key), value)
    return result


def differs(value):
    """Whether it has anything that depends on the device."""
    parts = value.values() if isinstance(value, dict) else value if isinstance(value, list) else ()
    return isinstance(value, ByDevice) or any(map(differs, parts))


def entry(value, device, depth=1, merges=True):
    """Two or more numbers in a tuple are a point or a size. A "~" before a section's name merges it into the base's."""
    space = "\t" * depth
    if isinstance(value, ByDevice):
        return entry(getattr(value, device), device, depth)
    if isinstance(value, dict):

        def name(key, part):
            return (
                f"~{key}" if merges and depth > 0 and isinstance(part, dict) and not isinstance(part, Replaced) else key
            )

        inner = "".join(
            f"{space}\t<key>{escape(name(key, part))}</key>\n"
            + entry(part, device, depth + 1, merges and not isinstance(part, Replaced))
            for key, part in value.items()
        )
        return f"{space}<dict>\n{inner}{space}</dict>\n"
    if isinstance(value, list):
        if value and all(isinstance(part, tuple) for part in value):  # a line of the machine in a line
            return f"{space}<array>" + "".join(entry(part, device, 0).strip() for part in value) + "</array>\n"
        return (
            f"{space}<array>\n"
            + "".join(entry(part, device, depth + 1, merges=False) for part in value)
            + f"{space}</array>\n"
        )
    if isinstance(value, tuple):
        value = "{" + ", ".join(f"{number:.9g}" for number in value) + "}"
    elif isinstance(value, (bool, float)):
        value = str(value).lower() if isinstance(value, bool) else f"{value:.9g}"
    return f"{space}<string>{escape(str(value))}</string>\n"


def property_list(dictionary, device="phone"):
    return (
        '<?xml version="1.0" encoding="UTF-8"?>\n'
        '<!DOCTYPE plist PUBLIC "-//Apple//DTD PLIST 1.0//EN" "http://www.apple.com/DTDs/PropertyList-1.0.dtd">\n'
        f'<plist version="1.0">\n{entry(dictionary, device, 0)}</plist>\n'
    )


def json_text(value, indent=""):
    """What fits into a line stands in one."""
    short = json.dumps(value, ensure_ascii=False)
    if not isinstance(value, (dict, list)) or len(indent) + len(short) < 116:
        return short
    inner = indent + "  "
    parts = (
        [f"{json.dumps(key)}: {json_text(part, inner)}" for key, part in value.items()]
        if isinstance(value, dict)
        else [json_text(part, inner) for part in value]
    )
    opening, closing = "{}" if isinstance(value, dict) else "[]"
    return f"{opening}\n{inner}" + f",\n{inner}".join(parts) + f"\n{indent}{closing}"


# ---- Lines

with open(f"{SERVER}/SlotMachines/every_game.json") as _file:
    EVERY_GAME = json.load(_file)


def server_lines(zone):
    """Those of the zone's slot machine on the server, or of what that is based on."""
    with open(f"{SERVER}/SlotMachines/{zone}.json") as file:
        machine = json.load(file)
    return machine["Lines"] if "Lines" in machine else server_lines(machine.get("Base", "every_game"))


def make_lines(reels, rows, count):
    """For games whose lines nobody has laid down: straight ones from the middle row on, then those that bend least.
    Each is the rows by the reels, from the top."""
    lines = [[]]
    for _ in range(reels):
        lines = [line + [row] for line in lines for row in range(rows) if not line or abs(row - line[-1]) <= 1]

    def order(line):
        bends = sum(a != b for a, b in zip(line, line[1:]))
        return bends > 0, line != line[::-1], bends, abs(line[0] - (rows - 1) // 2), line

    return sorted(lines, key=order)[:count]


# ---- The machine

Parts = Iterable | Callable  # nodes, or a function that gets the device


def middle_of(box):
    left, bottom, width, height = box
    return left + width / 2, bottom + height / 2


@dataclass(eq=False)
class Machine:
    """The reels, and what stands around them. Parts of a layout are nodes of layouts.py; where they differ by the
    device, a function that gets "phone" or "tablet"."""

    reels: int = 5
    rows: int = 3
    lines: int | list = 20  # their number, or a list of them, each with its rows by the reels, from the top
    _: KW_ONLY
    # What the player and the server see as columns and rows, where the reels are single cells.
    board: tuple | None = None
    windows: list | None = None  # of uneven reels: left, top, width and height of each in the box
    # The bars between the reels lie behind the symbols, as some of these stand on several reels.
    bars_behind: bool = False
    icon_size: tuple | None = None  # of a symbol, where it doesn't fill its cell
    draws_lines: bool = False  # the game's class does, so there are no pictures of them
    base: str = "slots_plain_configuration.plist"  # the configuration to start from

    # ---- Layouts

    has_layouts: bool = True  # else the game brings its own ones
    box: tuple = (168, 130, 800, 400)  # where the reels stand: left, bottom, width and height
    tablet: tuple | None = None  # the same in a layout of its own for tablets, which is so large:
    tablet_size: tuple = (1024, 768)
    scene_scale: float = 1  # above 1 in games that become smaller between high bars
    behind: Parts = ()  # the reels
    front: Parts = ()  # of the reels
    reel_tags: tuple | None = None  # of the usual reels and the lighter ones, which take turns in free rounds
    bar: Node | str | Callable = "Layouts/game_control_bar.ccbi"
    info: Parts = ()  # what the display of free rounds has besides its texts
    info_at: dict = field(default_factory=dict)  # its place on each device, where it isn't below the reels
    info_tag: int | None = None  # of the node that it is in
    display: Node | Callable | None = None  # takes the place of all that
    pages: Parts = ()  # after the usual four

    def __post_init__(self):
        self.boxes = {"phone": self.box, "tablet": self.tablet or self.box}
        self.board = self.board or (self.reels, self.rows)
        self.is_usual = (self.reels, self.rows, self.lines) == (5, 3, 20)
        if self.is_usual:
            self.lines = EVERY_GAME["Lines"]
        elif isinstance(self.lines, int):
            self.lines = make_lines(*self.board, self.lines)
        self.has_line_pictures = not self.draws_lines and not self.is_usual

    def cell(self, device="phone"):
        _, _, width, height = self.boxes[device]
        return width / self.board[0], height / self.board[1]

    def beside_reels(self, device):
        """Place and scale of a node whose parts are placed by the phone's reels."""
        (x, y, width, _), (left, bottom, wide, _) = self.boxes["phone"], self.boxes[device]
        scale = wide / width
        return (
            {}
            if self.boxes["phone"] == self.boxes[device]
            else {"at": (left - x * scale, bottom - y * scale), "scale": scale}
        )

    def by_device(self, value):
        """The same for both, where it is the same."""
        phone, tablet = value("phone"), value("tablet")
        return phone if phone == tablet else ByDevice(phone, tablet)

    def symbol_size(self, device):
        side = int(0.95 * min(self.cell(device)))
        return self.icon_size or (side, side)

    # ---- The configuration

    def settings(self, zone, game):
        names = [
            game.item(name)
            for name in game.regular()[::-1]
            + [name for name in ("WildCard", "Scatter", "Bonus", "Cashback") if name in game.symbols()]
        ]
        films = {
            game.names.get(name, name): {"FramePathFormat": f"{zone}/moving/{name}_%02d.png", "FramesCount": 10}
            | ({"IsIgnored": True} if name in ("Scatter", "Bonus", "Cashback") else {})
            for name in game.moving()
        }
        films |= game.animations
        machine = {
            "IconNames": names,
            "IconSize": self.by_device(self.symbol_size),
            "AnimatedIconSize": self.by_device(
                lambda device: tuple(round(side * part) for side, part in zip(self.symbol_size(device), (1.27, 1.056)))
            ),
            "SlotMachineSize": self.by_device(lambda device: self.boxes[device][2:]),
            "SlotMachinePosition": self.by_device(lambda device: self.boxes[device][:2]),
            "IconAnimationAssociation": Replaced(films),
        }
        settings = {
            "InterfaceFileName": (
                f"{zone}.ccbi" if self.boxes["phone"] == self.boxes["tablet"] else f"{zone}_{{device.type}}.ccbi"
            ),
            "SlotMachine": machine,
        }
        if not self.is_usual:
            settings["Line drawer"] = {
                "amount of lines": len(self.lines),
                "amount of reels": self.reels,
                "amount of visible rows": self.rows,
            }
            settings["Line coordinates"] = [
                [(reel, self.board[1] - 1 - row) for reel, row in enumerate(line)] for line in self.lines
            ]
            machine["LineDrawerFrameName"] = self.by_device(
                lambda device: "frames:4, frameRate:8 @ size:({:.0f}*{:.0f}) @slots/frame/%02d.png".format(
                    *self.cell(device)
                )
            )
        if self.info_tag:
            settings["InfoLayer"] = {
                "TagPaths": {"InfoLabel": f"{self.info_tag},1", "MultiplierLabel": f"{self.info_tag},2"}
            }
        if self.has_line_pictures:
            machine["LineFramePathFormat"] = f"{zone}/lines/%02d.png"
        return settings

    # ---- Layouts

    def layouts(self, zone, game):
        if not self.has_layouts:
            return {}
        if self.boxes["phone"] == self.boxes["tablet"]:
            return {f"{zone}.ccbi": self.layout(zone, game, "phone", (1136, 640))}
        return {
            f"{zone}_phone.ccbi": self.layout(zone, game, "phone", (1136, 640)),
            f"{zone}_tablet.ccbi": self.layout(zone, game, "tablet", self.tablet_size),
        }

    def layout(self, zone, game, device, size):
        def here(part):
            return part(device) if callable(part) else part

        width, height = self.boxes[device][2:]
        reels = {"at": middle_of(self.boxes[device])}
        usual_width, usual_height = self.boxes["phone"][2:]
        if (width, height) != (usual_width, usual_height):
            reels["scale"] = width / usual_width, height / usual_height
        scene = {"at": (size[0] / 2, size[1] / 2), "scale": 1.25 * self.scene_scale * size[1] / 640}
        usual_tag, free_tag = self.reel_tags or (None, None)
        bar = here(self.bar)
        return layout(
            (
                f"The machine of {game.title}. Its pages are the scene with the reels, the"
                " control bar,\n# the display of free spins, and what stands before the reels."
            ),
            page(
                sprite(f"{zone}_scene.png", **scene),
                game.free_scene and include(f"{zone}_free_scene.ccbi", tag=FREE_SCENE_TAG, **scene),
                *here(self.behind),
                sprite(f"{zone}/reels.png", tag=usual_tag, **reels),
                free_tag and sprite(f"{zone}/reels_free.png", tag=free_tag, visible=False, **reels),
                size=size,
            ),
            bar if isinstance(bar, Node) else include(bar),
            here(self.display) or page(*self.rounds_left(device, here(self.info)), size=size),
            page(sprite(f"{zone}/machine.png", **reels), *here(self.front), size=size),
            *here(self.pages),
            size=size,
        )

    def rounds_left(self, device, more):
        """The display of free rounds."""
        left, bottom, width, _ = self.boxes[device]
        x, y = self.info_at.get(device, (left + width / 2, bottom - 16))
        parts = [
            plate((380, 32), (x, y)),
            label(None, 21, (x - 60, y), "#ffec96", tag=1),
            label(None, 22, (x + 138, y), "#ff7878", tag=2),
            *more,
        ]
        return [node(*parts, tag=self.info_tag)] if self.info_tag else parts

    # ---- The server

    def server_entry(self, zone, game):
        found = {"Prefix": game.prefix} if game.prefix else {}
        if not self.is_usual:
            found |= {"Reels": self.board[0], "Rows": self.board[1], "Lines": self.lines}
        names = {name: {"Name": own} for name, own in game.names.items()}
        symbols, features = self.pays(game) if not self.is_usual or len(game.regular()) != 9 else ({}, {})
        if not game.scatter:
            features["FreeRounds"] = None
        if game.bonus:
            features["Bonus"] = {"Symbols": 3, "Game": game.bonus_game or zone}
        return found | {"Symbols": with_all(symbols, names), "Features": features}

    def pays(self, game):
        """The four best symbols in a whole row are the large wins, which count by the bet on all lines. The better one
        pays, the rarer it comes."""
        every, whole_rows, reels, lines = EVERY_GAME["Symbols"], (75, 40, 20), self.board[0], len(self.lines)
        symbols, features, regular = {f"Icon{i}": None for i in range(1, 10)}, {}, game.regular()
        all_weights = sum(symbol["Weight"] for symbol in every.values())
        wild = 1 if reels < 5 else every["WildCard"]["Weight"]
        for place, name in enumerate(regular):
            usual = every[f"Icon{max(1, 9 - place)}"]
            whole = (
                whole_rows[place] * lines
                if place < len(whole_rows)
                else min(max(usual["Pays"][4] // 2 ** max(0, 5 - reels), 5), 9 * lines)
            )
            rare = all_weights * (0.1 / whole) ** (1 / reels) - wild
            symbols[name] = {
                "Weight": round(max(0.5, min(usual["Weight"], rare)), 1),
                "Pays": (usual["Pays"] + [0] * reels)[: reels - 1] + [whole],
            }
        if wild != every["WildCard"]["Weight"]:
            symbols["WildCard"] = {"Weight": wild, "Needed": reels}
        for feature, place in (("Win", 3), ("BigWin", 2), ("MegaWin", 1), ("EpicWin", 0)):
            features[feature] = {
                "Symbol": regular[min(place, len(regular) - 1)],
                "Count": 3 if feature == "Win" else reels,
            }
        return symbols, features


def with_all(one, other):
    return {key: one[key] | other.get(key, {}) if one.get(key) else other.get(key) for key in one | other}


class FallingItems(Machine):
    """Items fall into a field and go when enough of a kind lie side by side. The game brings its layouts."""

    def __init__(self, columns=5, rows=5, lines=10, base="falling_items_base_configuration.plist", **more):
        super().__init__(columns, rows, [], base=base, has_layouts=False, draws_lines=True, **more)
        self.lines_count = lines

    def settings(self, zone, game):
        names = [game.item(name) for name in game.regular()[::-1] + ["WildCard", "Scatter", "Bonus"]]
        return {
            "Matrix": {
                "number of columns on game field": self.reels,
                "number of rows on game field": self.rows,
                "item names for randomizing": names,
            }
        }

    def server_entry(self, zone, game):
        return {
            "Base": "every_falling_game",
            "Prefix": game.prefix,
            "Reels": self.reels,
            "Rows": self.rows,
            "LinesCount": self.lines_count,
            "Symbols": {name: {"Name": own} for name, own in game.names.items()},
            "Features": (
                {"Bonus": {"Symbols": 3, "Game": game.bonus_game or zone}} if game.bonus or game.bonus_game else {}
            ),
        }


class Board(Machine):
    """A game without reels or a field, such as cards or eggs. It brings its layouts, and its settings say the rest."""

    def __init__(self, base="slots_base_configuration.plist", server_base="every_board"):
        super().__init__(lines=[], base=base, has_layouts=False, draws_lines=True)
        self.server_base = server_base

    def settings(self, zone, game):
        return {}

    def server_entry(self, zone, game):
        return {
            "Base": self.server_base,
            "Prefix": game.prefix,
            "Symbols": {name: {"Name": own} for name, own in game.names.items()},
            "Features": {"Bonus": {"Symbols": 1, "Game": game.bonus_game or zone}} if game.bonus else {},
        }


# ---- Another scene in free rounds

FREE_SCENE_TAG = 20
FREE_SCENE_SETTINGS = {
    "TagPaths": {"BackgroundNode": str(FREE_SCENE_TAG)},
    "Timelines": {"ShowScatterBackgroundTimeline": "Show", "HideScatterBackgroundTimeline": "Hide"},
}


def free_scene_layout(zone):
    """It fades in before the usual scene."""
    shows = {"Show": fade(0, 255, 1), "Hide": fade(255, 0, 1)}
    return layout(
        "The scene of free rounds.",
        sprite(f"{zone}_free_scene.png", (0, 0), opacity=0, during=shows),
        size=(0, 0),
        timelines=[timeline(name, 1) for name in shows],
    )


# ---- A bonus game's steps, as the server has them


def option(number, kind, value, weight=None, name=None):
    """What a pick can bring. The name is for the game's class, which may know it by that."""
    found = {"Id": number, "Name": name or f"{kind}{value}", "RewardType": kind, "RewardValue": value}
    return found if weight is None else found | {"Weight": weight}


def levels(*prizes, last="The end"):
    """One pick on each level, whose prizes are multiples of the bet, the best ones rarest. All levels but the first
    have an option that ends the game. A level is a list of numbers."""
    steps, number = [], itertools.count(1)
    for level, values in enumerate(prizes):
        options = [
            {
                "Name": f"Prize{value}",
                "RewardType": "Multiplier",
                "RewardValue": value,
                "Weight": round(8 - 5 * place / max(1, len(values) - 1), 1),
            }
            for place, value in enumerate(values)
        ]
        if level:
            options.append({"Name": last, "RewardType": "GameOver", "RewardValue": 0, "Weight": 4 + 2 * level})
        steps.append({"Decision": "Pick", "Options": [{"Id": next(number)} | option for option in options]})
    return steps


def picks(counts, prizes, more_picks=()):
    """The server gives so many picks, one of the counts, and each opens a prize or gives some more picks."""
    found = [("Selection", count) for count in counts], [("Multiplier", prize) for prize in prizes] + [
        ("ExtraSelection", count) for count in more_picks
    ]
    number = itertools.count(1)
    return [
        {
            "Decision": decision,
            "Options": [
                option(next(number), kind, value) | ({"Weight": 1} if decision == "Pick" else {})
                for kind, value in options
            ],
        }
        for decision, options in zip(("Pick", "Shells"), found)
    ]


# ---- All of it


def configuration(zone, game):
    """As a dictionary."""
    general = {"AtlasDescriptorFileName": f"{zone}_atlas_descriptor.plist"}
    if game.machine:
        general = {"BaseConfigurationFileName": game.machine.base} | general
    if game.texts:
        general["LocalizationFileName"] = f"{zone}_localization.plist"
    own = {
        "General": general,
        "Game": {"AtlasDescriptorTags": [zone], "game prefix": game.prefix}
        | (game.machine.settings(zone, game) if game.machine else {}),
    }
    if game.bonus_game:
        own["Reskinning"] = {"BonusSceneZoneName": game.bonus_game}
    elif game.bonus:
        own["Bonus"] = {"InterfaceFileName": f"{zone}_bonus.ccbi", "AtlasDescriptorTags": ["general", zone]}
    if game.free_scene:
        own["Game"] |= FREE_SCENE_SETTINGS
    if game.room:
        own["Game"]["SizeToShow"] = game.room
    if game.loading:
        own["Preload"] = {"AtlasDescriptorTags": [f"{zone}_loading"]}
    return merged(own, game.settings)


def described(zone, game):
    """The texts of the game's pack, by the names of their files."""
    settings = configuration(zone, game)
    files = game.machine.layouts(zone, game) if game.machine else {}
    if game.free_scene:
        files[f"{zone}_free_scene.ccbi"] = free_scene_layout(zone)
    name = f"{zone}_quellar_game_configuration.plist"
    if differs(settings):  # a file for each kind of device, which the configuration is based on
        files[name] = property_list(
            {"General": {"BaseConfigurationFileName": f"{zone}_configuration_{{device.type}}.plist"}}
        )
        files |= {
            f"{zone}_configuration_{device}.plist": property_list(settings, device) for device in ("phone", "tablet")
        }
    else:
        files[name] = property_list(settings)
    if game.texts:
        files[f"{zone}_localization.plist"] = property_list(game.texts)
    return files


def forget_old_files(zone, files):
    """Of a machine that had one layout, or two."""
    for name in (
        f"{zone}.ccbi",
        f"{zone}_phone.ccbi",
        f"{zone}_tablet.ccbi",
        f"{zone}_configuration_phone.plist",
        f"{zone}_configuration_tablet.plist",
    ):
        path = f"{SERVER}/../Games/{zone}/{name}"
        if name not in files and os.path.exists(path):
            os.remove(path)


def find_idle(zone, game):
    """What is wrong with a description that says something which nobody reads; empty for nothing."""
    idle = [name for name in ("server", "weights", "lobby", "bonus_steps") if getattr(game, name)]
    if game.machine or not idle:
        return ""
    names = " and ".join(f"{name}=" for name in idle)
    return f"{names} would do nothing for {zone}: write it into {zone}.json in the folders of Content/Server/"


def tell_server(zone, game):
    """Writes the game's entries there."""
    machine = with_nulls(game.machine.server_entry(zone, game), game.server)
    if game.weights:
        machine = with_nulls(machine, {"Symbols": {name: {"Weight": weight} for name, weight in game.weights.items()}})
    entries = {
        f"SlotMachines/{zone}": machine,
        f"Zones/{zone}": with_nulls({"ZoneData": {"DisplayName": game.title}}, game.lobby),
    }
    if game.bonus_steps:
        bonus_games = game.bonus_steps if isinstance(game.bonus_steps, dict) else {"": game.bonus_steps}
        entries |= {f"BonusGames/{zone}{ending}": steps for ending, steps in bonus_games.items()}
    for name, found in entries.items():
        if isinstance(found, dict):
            found = {key: value for key, value in found.items() if value != {}}
        with open(os.path.join(SERVER, f"{name}.json"), "w") as file:
            file.write(json_text(found) + "\n")


def with_nulls(base, changes):
    """None stays: it takes away what every game has."""
    if not isinstance(changes, dict) or not isinstance(base, dict):
        return changes
    return base | {key: with_nulls(base.get(key), value) for key, value in changes.items()}
