"""For classic slot games, which have films of their own for symbols, winning cells and reels that go crazy."""
import json

from draw import at, rounded, text
from game_files import ByDevice, Replaced, merged
from motifs import around, circle, sunbeams
from sheets import CONTENT, gradients
from slot_kit import LETTERS, LINE_COLORS, Game, blurred, darker, letter, white, win_line

STEPS = 6  # drawings of a movement
FILMS = {}  # the first number and the count of the frames that have been drawn, by their form


def film(form, *, speed=None, repeats=True, pause=None, width=None, size=None, anchor=None):
    """For the configuration, of frames that are drawn already, or of a single picture. It shows so many frames a
    second, 20 without a `speed`, and is as large as its place, unless it has a size, or a width."""
    first, count = FILMS[form] if "%" in form else (None, None)
    details = {
        "FramePathFormat": form,
        "FramesCount": count,
        "FirstFrame": first,
        "FramesPerSecond": speed,
        "Repeats": None if repeats else False,
        "Pause": pause,
        "Width": width,
        "Size": size,
        "Anchor": anchor,
    }
    return {key: value for key, value in details.items() if value is not None and (key, value) != ("FirstFrame", 1)}


def heard(form, names):
    """For the configuration: sounds by what they are for. Without a name it is silence."""
    return {f"sound for {occasion}": form % name if name else "" for occasion, name in names.items()}


def spread(form, first, steps, drawings, whole=False):
    """{name: picture or the name of an earlier one}. A frame like the one before is left out, but for a whole film."""
    frames, earlier = {}, {}
    FILMS[form] = first, len(steps)
    for number, step in enumerate(steps):
        if whole or number == 0 or step != steps[number - 1]:
            name = form % (first + number)
            frames[name] = earlier.get(step, drawings[step])
            earlier.setdefault(step, name)
    return frames


def repeated(form, first, count, drawings):
    """A film of some pictures, spread over its frames."""
    return spread(form, first, [number * len(drawings) // count for number in range(count)], drawings)


def there_and_back(form, first, count, drawings):
    """The same for a movement that goes back the way it came."""
    return spread(
        form,
        first,
        [round((len(drawings) - 1) * (1 - abs(2 * number / (count - 1) - 1))) for number in range(count)],
        drawings,
    )


class ClassicGame(Game):
    """`icon_size` is what the game makes of a symbol's picture, `cell` the room that the symbol has on its reel; the
    rest is margin. `films` are those of winning symbols: the frames' name in the zone's folder, or another, the first
    number and the count, and their width where it is another one. `landed` are the outlines of symbols in light, by
    their names, or a film for both special ones, and `lines` the name of the lines' pictures. `reel` is as the kit
    draws it, and `sign_lines` are the game's name on a sign beside the reels. The best symbol is the last one, or
    Icon1.

    `look` is the section "Look" of the configuration, see Classes/Play/SlotMachine/ClassicSlotMachine.h, with what
    film() gives. The kit adds what it has drawn itself. How the films of symbols play says `plays`, by their names,
    with options of film(): "all" are for each of them, and None is for one that the game shows in another way. `order`
    is that of the symbols, where it isn't the usual one, and `symbol_size` theirs on the reels, where they don't fill
    their cells.

    `audio` is the section "Audio", see heard(). The `high_rules` are the pay rules of the best symbols, where these
    aren't those with films; `mist` is the opacity of what dims the reels.

    A game whose layouts are written by hand has no machine, but a `place` for its reels: left, bottom, width and
    height."""

    ignored = "Bonus", "Scatter"  # on winning lines

    def __init__(
        self,
        zone,
        /,
        *about,
        icon_size,
        cell,
        films,
        landed=None,
        lines=None,
        letters=4,
        folder=None,
        reel=(160, 400),
        sign_lines=None,
        is_best_first=False,
        look=None,
        plays=None,
        symbol_size=None,
        order=None,
        place=None,
        mist=None,
        high_rules=None,
        audio=None,
        **more,
    ):
        self.reel, self.is_best_first = reel, is_best_first
        super().__init__(*about, letters=letters, **more)
        width, height = icon_size
        folder = f"{zone}/" if folder is None else folder and f"{folder}/"
        scale = 0.94 * min(cell) / 130

        outlines = {} if not landed or "FramePathFormat" in landed else landed

        def still(draw):
            return lambda: at(width / 2, height / 2, scale, draw())

        def swollen(draw, step, wide):
            return lambda: swell(draw(), wide, height, cell, scale, step / (STEPS - 1))

        for name, draw in self.symbols().items():
            own = {
                f"{zone}/{self.prefix}{name}.png": (width, height, still(draw)),
                f"{zone}/blurred/{self.prefix}{name}.png": (
                    width // 2,
                    height // 2,
                    lambda draw=still(draw): blurred(draw),
                ),
            }
            if name in films:
                form, first, count, wide = (*films[name], width)[:4]
                own |= there_and_back(
                    f"{folder}{form}",
                    first,
                    count,
                    [(wide, height, swollen(draw, step, wide)) for step in range(STEPS)],
                )
                play = (plays or {}).get(name, {})
                if play is not None:
                    self.animations.setdefault(name, film(f"{folder}{form}", **(plays or {}).get("all", {}) | play))
            if name in outlines:
                own[f"{folder}{outlines[name]}"] = (width // 2, height // 2, lambda draw=still(draw): white(draw))
            self.pictures = own | self.pictures
        for number, rows in enumerate((self.machine.lines if self.machine else lines_of(zone)) if lines else []):
            self.pictures[f"{folder}{lines}" % (number + 1)] = (
                400,
                200,
                lambda rows=rows, color=LINE_COLORS[number % 10]: win_line(rows, color),
            )
        if sign_lines:
            self.pictures |= {
                f"{zone}/sign.png": (128, 130, lambda: sign(self, sign_lines)),
                f"{zone}/panel.png": (128, 130, lambda: sign(self, ())),
            }
        drawn = {name: {"Landed": film(f"{folder}{picture}")} for name, picture in outlines.items()}
        if landed and not outlines:
            drawn = {name: {"Landed": landed} for name in ("Bonus", "Scatter")}
        if lines:
            drawn["Lines"] = {"PictureFormat": f"{folder}{lines}"}
        own = {
            "mist opacity": mist,
            "SlotMachine": self.configured(order, symbol_size, place, high_rules),
            "Look": Replaced(merged(drawn, look or {})),
        }
        if audio:
            own["Audio"] = audio
        self.settings = merged({"Game": own}, self.settings)

    def configured(self, order, symbol_size, place, high_rules):
        """The section "SlotMachine"."""
        special = [name for name in ("Bonus", "Scatter", "WildCard") if name in self.symbols()]
        rules = {
            name: symbol["PayRule"] for name, symbol in self.server.get("Symbols", {}).items() if "PayRule" in symbol
        }
        machine = {
            "IconNames": [
                self.item(name) for name in order or [*sorted(self.regular(), key=lambda name: int(name[4:])), *special]
            ],
            "IconSize": symbol_size or (0, 0),
            "HighIconPayRules": (
                [rule for name, rule in rules.items() if name in self.animations] if high_rules is None else high_rules
            ),
            "IconAnimationAssociation": Replaced(
                {
                    name: {"IsIgnored": True} | film if name in self.ignored else film
                    for name, film in self.animations.items()
                }
            ),
        }
        if place:
            machine["SlotMachinePosition"] = ByDevice(*(box[:2] for box in place))
            machine["SlotMachineSize"] = ByDevice(*(box[2:] for box in place))
        return machine

    def symbols(self):
        signs = [
            lambda sign=sign, stops=stops: letter(sign, *stops)
            for sign, stops in LETTERS[len(LETTERS) - self.letters :]
        ]
        drawn = signs + self.own[::-1]
        regular = {f"Icon{i + 1}": draw for i, draw in enumerate(drawn[::-1] if self.is_best_first else drawn)}
        return regular | {name: draw for name, draw in super().symbols().items() if not name.startswith("Icon")}

    def regular(self):
        return super().regular()[::-1] if self.is_best_first else super().regular()

    def moving(self):
        return []


def rope(part, color, width=165, height=165, margin=13, ink="#24040c"):
    """It turns around a winning cell."""
    inner = f'x="{margin}" y="{margin}" width="{width - 2 * margin}" height="{height - 2 * margin}" rx="16" fill="none"'
    return (
        f'<rect {inner} stroke="{ink}" stroke-width="11"/><rect {inner} stroke="{color}" stroke-width="6.5"/>'
        f'<rect {inner} stroke="#fff6c8" stroke-width="6.5" stroke-dasharray="9 15"'
        f' stroke-dashoffset="{-24 * part:.1f}" opacity="0.85"/>'
    )


def hint(motif, words, ground, edge):
    """560 × 84."""
    return (
        rounded(4, 8, 552, 68, 34, ground)
        + rounded(4, 8, 552, 68, 34, "none", "url(#gold)", 4)
        + at(54, 42, 0.56, motif)
        + text(318, 55, 30, words, "#fff", edge, 6)
    )


def win_light(part):
    """Lamps run around the win field; 230 × 84."""
    return "".join(
        circle(x, y, 13, "url(#glow)") + circle(x, y, 4, "#fff8c0")
        for i, (x, y) in enumerate(around(115, 42, (104, 30), 24))
        if (i + round(part * 4)) % 4 == 0
    )


def sign(game, lines):
    """Hangs beside the reels, with the game's name, or empty for the free spins that are left."""
    size = min([34] + [225 / len(line) for line in lines])
    words = "".join(
        text(
            64,
            76 + (i - (len(lines) - 1) / 2) * size * 1.05 + size * 0.3,
            size,
            line,
            "url(#gold)",
            "#2a0420",
            6,
            "Lobster Two",
        )
        for i, line in enumerate(lines)
    )
    return (
        gradients(board=[darker(color, 0.75) for color in game.colors[::-1]])
        + '<path d="M28,0 V30 M100,0 V30" stroke="#3a2a1a" stroke-width="5"/>'
        '<path d="M28,0 V30 M100,0 V30" stroke="#d9b060" stroke-width="2" stroke-dasharray="4 3"/>'
        + rounded(4, 26, 120, 100, 16, "url(#board)", "#2a0c04", 5)
        + rounded(10, 32, 108, 88, 11, "none", "url(#gold)", 3)
        + words
    )


def swell(symbol, width, height, cell, scale, part):
    """The symbol grows from what it is on the reel, before turning beams."""
    x, y = width / 2, height / 2
    beams = sunbeams(x, y, (0.49 * cell[0], 0.49 * cell[1]), 12, wide=0.22, turn=0.7 * part, opacity=0.6, digits=1)
    return (
        f'<ellipse cx="{x}" cy="{y}" rx="{cell[0] / 2}" ry="{cell[1] / 2}" fill="url(#glow)"/>'
        + beams
        + at(x, y, scale * (1 + 0.09 * part), symbol)
    )


def lines_of(zone):
    """As the server counts them."""
    for machine in (zone, "every_game"):
        with open(f"{CONTENT}/Server/SlotMachines/{machine}.json") as file:
            found = json.load(file).get("Lines")
        if found:
            return found
    return []
