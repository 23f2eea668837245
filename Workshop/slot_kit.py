"""The kit for games: a slot game names its colours and some symbols of its own, and the kit makes the rest. A board
game draws all that it has; the kit puts it into its pack."""
import json
import math
import os
import re
from collections.abc import Callable
from dataclasses import KW_ONLY, dataclass, field

from draw import at, headline, rounded, shape, star, symbol, text
from draw_zavevir import gold, win_frame
from game_files import EVERY_GAME, Machine, described, forget_old_files, property_list, tell_server
from layouts import CREAM, include, label, layout, page, sprite
from layouts import title as title_label
from motifs import around, sunbeams
from sheets import CONTENT, DRAWN, files_of, gradients, more_sheet, pack_sheet, render, shrink

FRAMES = 10  # of a moving symbol; the way back repeats the frames of the way there
CELL = 160, 133  # of a reel of 160 × 400


@dataclass(eq=False)
class Game:
    """What a description says of its game. A motif is a function that draws 130 × 130. A picture is (width, height,
    draw), or the name of another one that it repeats, or None for one that the game does without."""

    prefix: str  # before the names of its symbols on the server
    title: str
    colors: tuple  # light, middle and dark
    own: list  # the motifs of its symbols, the best one first
    _: KW_ONLY
    letters: int = 4  # that follow its own symbols
    wild: Callable
    scatter: Callable | None = None
    bonus: Callable | None = None
    icon: Callable | None = None  # the lobby's motif, where it isn't the wild card's
    rules: tuple = ()  # for the pay table: pairs of a symbol and what it does
    note: str = ""  # below the prices of the symbols

    # ---- What is drawn

    scene: Callable | None = None  # behind the reels: 1136 × 640; it gets the game
    free_scene: Callable | None = None  # the same for free rounds, where it is another one
    backgrounds: dict = field(default_factory=dict)  # further ones, which get nothing
    extra: dict = field(default_factory=dict)  # motifs, by their names in the game's folder
    pictures: dict = field(default_factory=dict)  # on the game's sheet, by their whole names
    sheets: tuple = ()  # further names of that sheet
    loading: dict | None = None  # the pictures of a loading screen that is no layout
    # Further sheets, by what follows the game's name, or by their whole names after a "/". Some are `halved` for screens
    # of low density, and `sharp` ones, which are shown enlarged, have two pixels for each point.
    more_sheets: dict = field(default_factory=dict)
    halved: tuple = ()
    sharp: tuple = ()

    # ---- What is written

    machine: Machine | None = None  # with one, the kit also writes the configuration and what server and lobby know
    settings: dict = field(default_factory=dict)  # further sections of the configuration
    animations: dict = field(default_factory=dict)  # entries of "IconAnimationAssociation"
    texts: dict = field(default_factory=dict)  # by their keys
    # Texts for the pack, by what follows the game's name, or by their names if these begin with the prefix or follow a
    # "/"; None for one that the game does without.
    files: dict = field(default_factory=dict)
    heightened: tuple = ()  # layouts that end in "_wide" after these words, and get one for screens that are less wide
    sounds: dict = field(default_factory=dict)  # files that there are, by the names that the game's code has
    # What screens have to show of the scene, for a "phone" and a "tablet": the width and height around its middle, when
    # a screen is 640 points high. Where there is less, the scene becomes smaller.
    room: dict = field(default_factory=dict)
    is_built_in: bool = False  # its pictures and layouts lie among those of the program, not in a pack

    # ---- What the server knows

    server: dict = field(default_factory=dict)  # what differs in the entry of its slot machine
    lobby: dict = field(default_factory=dict)  # what differs in the entry that the lobby shows
    names: dict = field(default_factory=dict)  # symbols that aren't called by the prefix and "Icon1" and so on
    weights: dict = field(default_factory=dict)  # how often some symbols come
    bonus_game: str | None = None  # the zone whose bonus game it borrows
    bonus_steps: list | dict | None = None  # of its own one; of several ones by what follows the zone's name

    reel = 160, 400  # of the machine; larger ones stretch it less where reels are higher

    def __post_init__(self):
        self.icon = self.icon or self.wild
        if self.free_scene:
            self.backgrounds = {"free_scene": lambda: self.free_scene(self)} | self.backgrounds
        if self.machine:
            self.reel = round(self.machine.cell()[0]), round(self.machine.boxes["phone"][3])

    def item(self, name):
        """The server's name of a symbol."""
        return self.names.get(name, self.prefix + name)

    def symbols(self):
        """By what follows the game's prefix in their names."""
        letters = [lambda sign=sign, stops=stops: letter(sign, *stops) for sign, stops in LETTERS]
        drawn = letters[len(letters) - self.letters :] + self.own[::-1]
        found = {f"Icon{i + 1}": draw for i, draw in enumerate(drawn)}
        found["WildCard"] = lambda: emblem(self, self.wild, "WILD")
        if self.scatter:
            found["Scatter"] = lambda: medal(self, self.scatter, "FREE", "SPINS")
        if self.bonus:
            found["Bonus"] = lambda: medal(self, self.bonus, "", "BONUS")
        return found

    def regular(self):
        return sorted((name for name in self.symbols() if name.startswith("Icon")), key=lambda name: -int(name[4:]))

    def moving(self):
        return (
            [f"Icon{i}" for i in range(self.letters + 2, len(self.own) + self.letters + 1)]
            + ["WildCard"]
            + ["Scatter"] * bool(self.scatter)
            + ["Bonus"] * bool(self.bonus)
        )


class BoardGame(Game):
    """A game without reels. `paying` are its symbols, the best one first, by what follows the prefix in their names."""

    def __init__(self, prefix, title, colors, paying, icon, **more):
        super().__init__(prefix, title, colors, [], wild=icon, scatter=icon, **more)
        self.paying = paying

    def symbols(self):
        return {}

    def regular(self):
        return self.paying

    def moving(self):
        return []


class PlainGame(Game):
    """A slot game without a class of its own."""

    def __init__(self, title, colors, own, **more):
        super().__init__("", title, colors, own, **{"machine": Machine()} | more)


# ---- The kit's symbols, each in a box of 130 × 130

LETTERS = (
    ("10", ("#e9d2ff", "#8a4ae0", "#3a0f8c")),
    ("J", ("#c8ff7a", "#35b51f", "#0c6a12")),
    ("Q", ("#ffb0e0", "#d02a8c", "#6b0a4c")),
    ("K", ("#d5fbff", "#2f9ce8", "#0a3f9c")),
    ("A", ("#ffb0a0", "#ed1c24", "#7b0010")),
)


def letter(sign, *stops):
    """Glazed, with a light on it."""
    name, size = f"glaze{sign}", 92 if len(sign) > 1 else 112
    return gradients(**{name: stops}) + symbol(
        text(65, 102, size, sign, "#2a0a1e", "#2a0a1e", 20) + text(65, 99, size, sign, f"url(#{name})", "#fff6dc", 7)
    )


def emblem(game, motif, word):
    """A shield in the game's colours with a golden rim, before golden beams."""
    return gradients(shield=game.colors) + symbol(
        shape(star(65, 62, 63, 47, 14), "url(#gold)", "#6b3300", 4)
        + shape("M65,14 Q88,26 106,24 Q110,78 65,108 Q20,78 24,24 Q42,26 65,14 Z", "url(#shield)", "#6b3300", 4)
        + at(65, 52, 0.5, motif())
        + text(65, 112, 40, word, "url(#gold)", "#3a0a02", 10)
    )


def medal(game, motif, above, word):
    """A round sign with lamps on its rim."""
    lamps = "".join(
        f'<circle cx="{x:.1f}" cy="{y:.1f}" r="3.4" fill="url(#bulbOn)"/>' for x, y in around(65, 62, 55, 16)
    )
    return gradients(plaque=game.colors[::-1]) + symbol(
        '<circle cx="65" cy="62" r="61" fill="url(#gold)" stroke="#5d2a04" stroke-width="4"/>'
        '<circle cx="65" cy="62" r="49" fill="url(#plaque)" stroke="#5d2a04" stroke-width="3"/>'
        + lamps
        + at(65, 54 if above else 52, 0.56, motif())
        + (text(65, 34, 22, above, "#fff", "#3a0a02", 7) if above else "")
        + text(65, 114, 35, word, "url(#gold)", "#3a0a02", 10)
    )


def blurred(draw):
    """At half the size, which a blur hides."""
    return (
        '<filter id="rush" x="-10%" y="-30%" width="120%" height="160%">'
        '<feGaussianBlur stdDeviation="1.5 11"/></filter><g transform="scale(0.5)">'
        f'<g filter="url(#rush)">{draw()}</g></g>'
    )


def moving(draw, frame):
    """The symbol swells before turning beams."""
    swell = math.sin(math.pi * frame / FRAMES) ** 2
    beams = sunbeams(80, 66, (78, 64), 12, wide=0.22, turn=0.5 * swell, digits=1)
    return (
        '<ellipse cx="80" cy="66" rx="78" ry="65" fill="url(#glow)"/>' + beams + at(80, 66, 0.84 + 0.14 * swell, draw())
    )


def white(draw):
    """The flash over a symbol that has landed: its outline in light."""
    return (
        '<filter id="white"><feColorMatrix values="0 0 0 0 1  0 0 0 0 1  0 0 0 0 0.92  0 0 0 1 0"/></filter>'
        f'<g transform="scale(0.5)"><g filter="url(#white)">{draw()}</g></g>'
    )


# ---- The machine


def columns(count, reel):
    return [(i * reel[0], 0, *reel) for i in range(count)]


def machine(game, count=5, reel=(160, 400), windows=None):
    """Its front: a rim in the game's colours between golden edges, with lamps, around the reels."""
    width, height = count * reel[0] + 56, reel[1] + 52
    holes = "".join(
        f"M{32 + x},{26 + y} h{w - 8} a4,4 0 0 1 4,4 v{h - 8} a4,4 0 0 1 -4,4 h{8 - w} a4,4 0 0 1 -4,-4 v{8 - h} a4,4 0"
        " 0 1 4,-4 Z "
        for x, y, w, h in windows or columns(count, reel)
    )
    outer = (
        f"M30,3 H{width - 30} Q{width - 3},3 {width - 3},30"
        f" V{height - 30} Q{width - 3},{height - 3} {width - 30},{height - 3} H30 Q3,{height - 3} 3,{height - 30} V30"
        " Q3,3 30,3 Z "
    )
    lamps = [(x, y) for x in range(28, width - 20, 40) for y in (14, height - 14)]
    lamps += [(x, y) for y in range(54, height - 40, 43) for x in (14, width - 14)]
    return (
        gradients(rim=game.colors)
        + (
            f'<path fill-rule="evenodd" d="{outer}{holes}" fill="url(#rim)" stroke="#2a0c04" stroke-width="6"/>'
            f'<path d="{outer}{holes}" fill="none" stroke="url(#gold)" stroke-width="4"/>'
        )
        + "".join(
            f'<circle cx="{x}" cy="{y}" r="6" fill="url(#bulbOn)" stroke="#7c4413" stroke-width="2"/>' for x, y in lamps
        )
    )


def darker(color, part):
    return "#" + "".join(f"{int(int(color[i:i + 2], 16) * part):02x}" for i in (1, 3, 5))


def reels(game, free, count=5, reel=(160, 400), rows=3):
    """Behind the symbols: dark, and lighter in free spins."""
    name, color, (width, height) = f"strip{free}", game.colors[1 if free else 2], reel
    edges = [-(-height * row // rows) for row in range(1, rows)]
    return gradients(**{name: [darker(color, part) for part in (0.25, 0.6, 0.85, 0.6, 0.25)]}) + "".join(
        f'<rect x="{x}" width="{width}" height="{height}" fill="url(#{name})"/>'
        f'<path d="{" ".join(f"M{x + 12},{y} h{width - 24}" for y in edges)}" stroke="#fff" stroke-width="2"'
        f' opacity="0.2"/><rect x="{x}" width="5" height="{height}" fill="#000" opacity="0.25"/>'
        f'<rect x="{x + width - 5}" width="5" height="{height}" fill="#000" opacity="0.25"/>'
        for x in range(0, count * width, width)
    )


def title(game):
    size = 60
    return symbol(headline(240, 62, size, game.title, "#2a0420", 18, "#2a0420", 7))


# ---- What a pack holds


def pictures(zone, game):
    """Of the game's sheet; some are names of others."""
    drawn = {f"{zone}/title.png": (480, 90, lambda: title(game))}
    repeated = {}
    symbols = game.symbols()
    if symbols:
        count, rows = game.machine.board if game.machine else (5, 3)
        width, height = count * game.reel[0], game.reel[1]
        windows = game.machine and game.machine.windows
        drawn |= {
            f"{zone}/machine.png": (width + 56, height + 52, lambda: machine(game, count, game.reel, windows)),
            f"{zone}/reels.png": (width, height, lambda: reels(game, False, count, game.reel, rows)),
            f"{zone}/reels_free.png": (width, height, lambda: reels(game, True, count, game.reel, rows)),
        }
    if game.machine and game.machine.has_line_pictures:
        cell = tuple(round(side / 2) for side in game.machine.cell())
        drawn |= {
            f"{zone}/lines/{index + 1:02}.png": (
                cell[0] * len(rows),
                cell[1] * game.machine.board[1],
                lambda rows=rows, color=LINE_COLORS[index % 10]: win_line(rows, color, cell),
            )
            for index, rows in enumerate(game.machine.lines)
        }
    for name, draw in symbols.items():
        drawn[f"{zone}/{game.item(name)}.png"] = (130, 130, draw)
        drawn[f"{zone}/blurred/{game.item(name)}.png"] = (65, 65, lambda draw=draw: blurred(draw))
    for name in ("Scatter", "Bonus"):  # over a symbol that has landed
        if name in symbols:
            drawn[f"{zone}/white/{name}.png"] = (65, 65, lambda draw=symbols[name]: white(draw))
    for name, draw in game.extra.items():
        drawn[f"{zone}/{name}.png"] = (130, 130, draw)
    drawn |= {name: picture for name, picture in game.pictures.items() if not isinstance(picture, str)}
    repeated |= {name: other for name, other in game.pictures.items() if isinstance(other, str)}
    for name in game.moving():
        for frame in range(FRAMES):
            place = f"{zone}/moving/{name}_{frame + 1:02}.png"
            if frame > FRAMES // 2:
                repeated[place] = f"{zone}/moving/{name}_{FRAMES - frame + 1:02}.png"
            else:
                drawn[place] = (*CELL, lambda draw=symbols[name], frame=frame: moving(draw, frame))
    return {name: picture for name, picture in drawn.items() if picture} | repeated


def server_lines(zone):
    """Those of the zone's slot machine on the server, or of what that is based on."""
    with open(f"{CONTENT}/Server/SlotMachines/{zone}.json") as file:
        machine = json.load(file)
    return machine["Lines"] if "Lines" in machine else server_lines(machine.get("Base", "every_game"))


def lines_of(zone, game):
    """Each with its rows by the reels, from the top; none without reels, or where the lines lead over reels of one
    cell."""
    if game.machine:
        return game.machine.lines if game.machine.reels <= 6 else []
    return server_lines(zone) if game.symbols() else []


def lines_board(lines):
    """Small boards with the lines and their numbers, 820 × 390."""
    reels, rows = len(lines[0]), max(map(max, lines)) + 1

    def cell_of(columns):
        return min((820 / columns - 40) / reels, (390 / math.ceil(len(lines) / columns) - 12) / rows, 28)

    columns = max(range(4, 9), key=cell_of)
    across, down, cell = 820 / columns, 390 / math.ceil(len(lines) / columns), cell_of(columns)
    body = ""
    for index, line in enumerate(lines):
        color = LINE_COLORS[index % 10]
        x, y = index % columns * across + 34, index // columns * down + 5
        body += text(x - 17, y + rows * cell / 2 + 7, 19, index + 1, color, "#1c0838", 4) + rounded(
            x - 3, y - 3, reels * cell + 6, rows * cell + 6, 6, "#1c0838", "url(#gold)", 2
        )
        body += "".join(
            rounded(
                round(x + reel * cell + 1.5, 1),
                round(y + row * cell + 1.5, 1),
                cell - 3,
                cell - 3,
                3,
                color if row == line[reel] else "#4a2a86",
            )
            for reel in range(reels)
            for row in range(rows)
        )
        places = (f"{x + (reel + 0.5) * cell:.1f},{y + (row + 0.5) * cell:.1f}" for reel, row in enumerate(line))
        body += f'<path d="M{" L".join(places)}" fill="none" stroke="#fff" stroke-width="2.4" stroke-linejoin="round"/>'
    return 820, 390, body


def pay_table(zone, game):
    """Up to three pages after the background and the buttons, which all games share: the prices of symbols, the rules,
    and the lines. They are as wide as tablets show."""

    def symbol_at(name, place, size=1):
        frame = f"{zone}/{game.item(name)}.png"
        picture = game.pictures.get(frame, (130, 130))
        height = (game.pictures[picture] if isinstance(picture, str) else picture)[1]
        return sprite(frame, place, scale=None if size * 130 == height else f"{size * 130 / height:.2f}")

    def heading(words):
        return title_label(words, (568, 568), 44, stroke=2)

    prices, rules = game.regular(), []
    pages = []
    if prices:
        columns, size, apart = (4, 0.77, 140) if len(prices) > 6 else (3, 1, 165)
        priced = []
        for index, name in enumerate(prices):
            x, y = 216 + index % columns * 820 // columns, 470 - index // columns * apart
            price = f'${{"item": "{game.item(name)}"}}'
            priced += [symbol_at(name, (x, y), size), label(price, round(25 * size), (round(x + 128 * size), y), CREAM)]
        pages.append(page(heading("Pay table"), *priced, game.note and label(game.note, 22, (568, 150), width=620)))
    size, apart = (1, 135) if len(game.rules) < 4 else (0.75, 101)
    for index, (name, words) in enumerate(game.rules):
        y = 460 - index * apart
        rules += [symbol_at(name, (250, y), size), label(words, 23, (650, y), width=600, align="left")]
    pages.append(page(heading(game.title), *rules))
    if lines := lines_of(zone, game):
        is_usual = lines == EVERY_GAME["Lines"]
        name = "Pictures/usual_lines.png" if is_usual else f"{folder_of(game)}{zone}_lines.png"
        pages.append(page(heading("Lines"), sprite(name, (568, 325))))
    return layout(
        f"What the symbols of {game.title} pay.",
        include("Layouts/Games/pay_table_background.ccbi"),
        include("Layouts/Games/pay_table_buttons.ccbi"),
        *pages,
    )


def folder_of(game):
    """Before the names of the pictures beside its sheet."""
    return "Pictures/" if game.is_built_in else ""


def preload(zone, game):
    """The loading screen: the scene and the game's name."""
    stroke = " ".join(str(int(game.colors[2][i : i + 2], 16)) for i in (1, 3, 5))
    return f"""# The loading screen of {game.title}; written by draw_games.py.
Node
  size 1136 640
  timeline Default Timeline
    duration 1
  Sprite
    frame {folder_of(game)}{zone}_scene.png
    position 568 320
    scale 1.25
  Label
    text {game.title}
    font Fonts/LobsterTwo-BoldItalic.otf
    fontSize 104
    fillColor 255 216 74
    strokeSize 6
    strokeColor {stroke}
    anchor 0.5 0.5
    position 568 350
    in Default Timeline
      scale
        0 1
        0.5 1.06 sineInOut
        1 1 sineInOut
  NineSliceSprite
    frame plate.png
    capInsets 28 27 28 27
    size 160 62
    anchor 0.5 0.5
    position 568 220
  Label 1
    font Fonts/LeagueSpartan-ExtraBold.otf
    fontSize 36
    fillColor 255 240 190
    anchor 0.5 0.5
    position 568 221
end
"""


def heighten(layout):
    """Of the layout whose file ends in "_wide", the one for screens that are less wide: with room above and below, so
    that most tablets show its whole width. The nodes of all pages stand higher."""
    with open(f"{layout}_wide.ccbi") as wide:
        parts = re.split(r"^(?= {0,4}\S)", wide.read(), flags=re.M)
    above = 0
    for i, part in enumerate(parts):
        if size := re.match(r" +size (1136|2272) (640|1280)\n", part):
            above = int(size[2]) // 6
            parts[i] = part.replace(f" {size[2]}", f" {int(size[2]) + 2 * above}")
        elif re.match(" {4}[A-Z]", part):
            parts[i] = raise_node(part, above)
    with open(f"{layout}_standard.ccbi", "w") as standard:
        standard.write("".join(parts))


def raise_node(node, above):
    """With the places that it moves to."""

    def raised(place):
        return f"{place[1]}{float(place[2]) + above:g}"

    if "\n      position " not in node:
        node = node.replace("\n", "\n      position 0 0\n", 1)
    node = re.sub(r"^( {6}position \S+ )(\S+)", raised, node, flags=re.M)
    return re.sub(
        r"^ {8}position\n( {10}.*\n)+",
        lambda keys: re.sub(r"^( {10}\S+ \S+ )(\S+)", raised, keys[0], flags=re.M),
        node,
        flags=re.M,
    )


def draw_pack(zone, game):
    pack = DRAWN if game.is_built_in else f"{CONTENT}/Games/{zone}"
    os.makedirs(pack, exist_ok=True)
    files = pack_sheet(f"{pack}/{zone}", pictures(zone, game))
    backgrounds = {"scene": lambda: game.scene(game)} | game.backgrounds
    for name, draw in backgrounds.items():
        render(1136, 640, draw(), f"{pack}/{zone}_{name}.png")
    shrink(*(f"{pack}/{zone}_{name}.png" for name in backgrounds))
    if (lines := lines_of(zone, game)) not in ([], EVERY_GAME["Lines"]):
        render(*lines_board(lines), f"{pack}/{zone}_lines.png")
        shrink(f"{pack}/{zone}_lines.png")
    descriptor = dict.fromkeys((zone, *game.sheets), files_of(files))
    for name, drawn in (game.more_sheets | ({"loading": game.loading} if game.loading else {})).items():
        whole_name = name[1:] if name[0] == "/" else f"{zone}_{name}"
        pixels = 2 if name in game.sharp else 1
        descriptor[whole_name] = more_sheet(f"{pack}/{whole_name}", drawn, name in game.halved, pixels)
    write_texts(zone, game, {"atlas_descriptor.plist": property_list(descriptor)})


def write_texts(zone, game, written=None):
    """All that isn't drawn: configuration, layouts, and what the server knows."""
    layouts = f"{CONTENT}/Layouts/Games" if game.is_built_in else f"{CONTENT}/Games/{zone}"
    written = (written or {}) | {"pay_table.ccbi": pay_table(zone, game)}
    if not game.loading:
        written["Preload.ccbi"] = preload(zone, game)
    if game.sounds:
        names = {"filenames": dict(sorted(game.sounds.items()))}
        written["audio_filename_lookup_android.plist"] = property_list(names)
    if game.machine or game.settings:
        written |= described(zone, game)
    if game.machine:
        forget_old_files(zone, written | game.files)
        tell_server(zone, game)
    for name, words in (written | game.files).items():
        if words is None:
            continue
        with open(
            f"{layouts}/{name.strip('/') if name.startswith((game.prefix or zone, zone, '/')) else f'{zone}_{name}'}",
            "w",
        ) as file:
            file.write(str(words))
    for name in game.heightened:
        heighten(f"{layouts}/{zone}{name}")


def win_line(rows, color, cell=(80, 67)):
    """Over the whole machine, at half its size. The rows are counted from the top."""
    points = [(cell[0] // 2 + reel * cell[0], cell[1] // 2 + row * cell[1]) for reel, row in enumerate(rows)]
    points = [(0, points[0][1])] + points + [(cell[0] * len(rows), points[-1][1])]
    path = "M" + " L".join(f"{x},{y}" for x, y in points)
    return "".join(
        f'<path d="{path}" fill="none" stroke="{stroke}" stroke-width="{width}" stroke-linejoin="round"'
        f' opacity="{opacity}"/>'
        for stroke, width, opacity in ((color, 11, 0.35), ("#2a0a1e", 6, 0.7), (color, 4, 1), ("#ffffff", 1.2, 0.8))
    )


def pay_rules(*own):
    """What a row of each symbol is called, by the symbols' names: the game's own five, the best one first, and the
    letters."""
    return tuple((f"Icon{9 - place}", rule) for place, rule in enumerate((*own, "Ace", "King", "Queen", "Jack")))


def called(rules):
    """What the server has to know of them; also for {"Icon9": "Tiger"}."""
    return {name: {"PayRule": rule} for name, rule in dict(rules).items()}


def drawn_lines(width=9):
    """The section "Line" of games that draw them."""
    return {"LineWidth": width, "LineWidthSmooth": 2, "LineColors": [color[1:] + "ff" for color in LINE_COLORS * 2]}


def win_sounds(zone, rules):
    """Of a row of each symbol, for a game that asks for "…_win_%s.wav"."""
    return {
        f"{zone}_win_{rule}.wav": (
            "DB_winning_line.wav" if place < 3 else "SB_collect.wav" if place < 5 else "slots_win.wav"
        )
        for place, (_, rule) in enumerate(rules)
    } | {f"{zone}_win_WildCard.wav": "DB_winning_line.wav"}


# What all of them share: the lines, as the server counts them, the frame around a winning cell, and the light on a reel
# that may bring more.
SHARED = {f"slots/frame/{_frame + 1:02}.png": (*CELL, lambda frame=_frame: win_frame(frame)) for _frame in range(4)}
SHARED["slots/suspense.png"] = (160, 400, gold)
LINE_COLORS = (
    "#ff3b30",
    "#34c759",
    "#0a84ff",
    "#ffd60a",
    "#bf5af2",
    "#ff9f0a",
    "#64d2ff",
    "#ff375f",
    "#30d158",
    "#5e5ce6",
)
for _index, _rows in enumerate(EVERY_GAME["Lines"]):
    SHARED[f"slots/lines/{_index + 1:02}.png"] = (
        400,
        200,
        lambda rows=_rows, color=LINE_COLORS[_index % 10]: win_line(rows, color),
    )
