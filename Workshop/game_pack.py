"""What a game's pack holds, from its description: the sheets and scenes, the loading screen and the pay table, and
beside them what game_files.py writes."""
import math
import os
import re

from draw import rounded, text
from draw_zavevir import gold, win_frame
from game_files import EVERY_GAME, described, forget_old_files, property_list, server_lines, tell_server
from layouts import CREAM, include, label, layout, page, sprite, title
from sheets import CONTENT, DRAWN, files_of, more_sheet, pack_sheet, render, shrink
from slot_kit import CELL, FRAMES, LINE_COLORS, blurred, machine, moving, name_on_sign, reels, white, win_line
from sound.names import write_table

# What all of them share: the lines, as the server counts them, the frame around a winning cell, and the light on a reel
# that may bring more.
SHARED = {f"slots/frame/{_frame + 1:02}.png": (*CELL, lambda frame=_frame: win_frame(frame)) for _frame in range(4)}
SHARED["slots/suspense.png"] = (160, 400, gold)
for _index, _rows in enumerate(EVERY_GAME["Lines"]):
    SHARED[f"slots/lines/{_index + 1:02}.png"] = (
        400,
        200,
        lambda rows=_rows, color=LINE_COLORS[_index % 10]: win_line(rows, color),
    )


# ---- Pictures


def pictures(zone, game):
    """Of the game's sheet; some are names of others."""
    drawn = {f"{zone}/title.png": (480, 90, lambda: name_on_sign(game))}
    repeated = {}
    symbols = game.symbols()
    if symbols:
        count, rows = game.machine.board if game.machine else (5, 3)
        width, height = count * game.reel[0], game.reel[1]
        bars = bool(game.machine and game.machine.bars_behind)
        windows = [(0, 0, width, height)] if bars else game.machine and game.machine.windows
        drawn |= {
            f"{zone}/machine.png": (width + 56, height + 52, lambda: machine(game, count, game.reel, windows)),
            f"{zone}/reels.png": (width, height, lambda: reels(game, False, count, game.reel, rows, bars)),
            f"{zone}/reels_free.png": (width, height, lambda: reels(game, True, count, game.reel, rows, bars)),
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


# ---- Layouts


def pay_table(zone, game):
    """Up to three pages after the background and the buttons, which all games share: the prices of symbols, the rules,
    and the lines. They are as wide as tablets show."""

    def symbol_at(name, place, size=1):
        frame = f"{zone}/{game.item(name)}.png"
        picture = game.pictures.get(frame, (130, 130))
        height = (game.pictures[picture] if isinstance(picture, str) else picture)[1]
        return sprite(frame, place, scale=None if size * 130 == height else f"{size * 130 / height:.2f}")

    def heading(words):
        return title(words, (568, 568), 44, stroke=2)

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
    size, apart = {4: (0.75, 101), 5: (0.6, 80), 6: (0.46, 65)}.get(len(game.rules), (1, 135))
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
    that most tablets show its whole width. The nodes of all pages stand higher, but for those on the lower edge."""
    with open(f"{layout}_wide.ccbi") as wide:
        parts = re.split(r"^(?= {0,4}\S)", wide.read(), flags=re.M)
    above = 0
    for i, part in enumerate(parts):
        if size := re.match(r" +size (1136|2272) (640|1280)\n", part):
            above = int(size[2]) // 6
            parts[i] = part.replace(f" {size[2]}", f" {int(size[2]) + 2 * above}")
        elif re.match(" {4}[A-Z]", part) and not re.search(r"^ {6}position \d+ -", part, re.M):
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


# ---- All of it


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
    if game.machine or game.settings:
        written |= described(zone, game)
    if game.machine:
        forget_old_files(zone, written | game.files)
        tell_server(zone, game)
    for name, words in (written | game.files).items():
        is_whole_name = name.startswith((game.prefix or zone, zone, "/"))
        if words is not None:
            with open(f"{layouts}/{name.strip('/') if is_whole_name else f'{zone}_{name}'}", "w") as file:
                file.write(str(words))
    write_table(zone, game)
    for name in game.heightened:
        heighten(f"{layouts}/{zone}{name}")
