"""For classic slot games, which have films of their own for symbols, winning cells and reels that go crazy."""
import re
from dataclasses import dataclass, field

from draw import at, rounded, text
from game_files import ByDevice, Replaced, merged, server_lines
from motifs import around, circle, sunbeams
from sheets import gradients
from slot_kit import LETTERS, LINE_COLORS, Game, blurred, darker, letter, white, win_line

STEPS = 6  # drawings of a movement


def film(form, *, speed=None, repeats=True, pause=None, width=None, size=None, anchor=None):
    """For the configuration of a ClassicGame, which counts the frames; also of a single picture. It shows so many
    frames a second, 20 without a `speed`, and is as large as its place, unless it has a size, or a width."""
    details = {
        "FramePathFormat": form,
        "FramesPerSecond": speed,
        "Repeats": None if repeats else False,
        "Pause": pause,
        "Width": width,
        "Size": size,
        "Anchor": anchor,
    }
    return {key: value for key, value in details.items() if value is not None}


def counted(settings, pictures):
    """The same, with the first number and the count of the frames in each film that doesn't say them."""
    if isinstance(settings, ByDevice):
        return ByDevice(counted(settings.phone, pictures), counted(settings.tablet, pictures))
    if isinstance(settings, list):
        return [counted(part, pictures) for part in settings]
    if not isinstance(settings, dict):
        return settings
    found = type(settings)()
    for key, part in settings.items():
        found[key] = counted(part, pictures)
        if key == "FramePathFormat" and "%" in part and "FramesCount" not in settings:
            found |= count_frames(part, pictures)
    return found


def count_frames(form, pictures):
    before, after = map(re.escape, re.split(r"%\d*d", form))
    frames = (re.fullmatch(rf"{before}(\d+){after}", name) for name in pictures)
    numbers = [int(frame[1]) for frame in frames if frame]
    if not numbers:
        raise ValueError(f"{form} has no frames")
    first = min(numbers)
    return {"FramesCount": len(numbers)} | ({} if first == 1 else {"FirstFrame": first})


def heard(form, names):
    """For the configuration: sounds by what they are for. Without a name it is silence."""
    return {f"sound for {occasion}": form % name if name else "" for occasion, name in names.items()}


def spread(form, first, steps, drawings, whole=False):
    """{name: picture or the name of an earlier one}. A frame like the one before has none, but for a whole film."""
    frames, earlier = {}, {}
    for number, step in enumerate(steps):
        name = form % (first + number)
        if whole or number == 0 or step != steps[number - 1]:
            frames[name] = earlier.get(step, drawings[step])
            earlier.setdefault(step, name)
        else:
            frames[name] = None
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


@dataclass(eq=False, kw_only=True)
class ClassicGame(Game):
    """Its pictures have the sizes and names that its configuration gives them. A game whose layouts are written by hand
    has no machine."""

    zone: str
    folder: str | None = None  # of its films, where it isn't the zone's
    reel: tuple = (160, 400)  # as the kit draws it
    icon_size: tuple  # of a symbol's picture
    cell: tuple  # the room that a symbol has on its reel; the rest of its picture is margin
    films: dict  # of winning symbols: the frames' name, the first number and the count, and the width where it differs
    landed: dict | None = (
        None  # pictures of symbols that have landed, by the symbols; or one film for both special ones
    )
    lines: str | None = None  # the name of the lines' pictures
    sign_lines: tuple = ()  # the game's name on a sign beside the reels
    sign_height: int = 130  # 90 leaves it above the tournament's bar
    is_best_first: bool = False  # Icon1 is the best symbol, and not the last one

    # ---- For the configuration

    look: dict = field(default_factory=dict)  # "Look", see Classes/Play/SlotMachine/ClassicSlotMachine.h, with film()
    audio: dict | None = None  # "Audio", see heard()
    # How the films of symbols play, by their names, with options of film(): "all" are for each of them, and None is for
    # one that the game shows in another way.
    plays: dict = field(default_factory=dict)
    order: list | None = None  # of the symbols, where it isn't the usual one
    symbol_size: tuple = (0, 0)  # on the reels, where the symbols don't fill their cells
    place: tuple | None = None  # of the reels on phones and on tablets: left, bottom, width and height
    high_rules: list | None = None  # the pay rules of the best symbols, where these aren't those with films
    mist: float | None = None  # the opacity of what dims the reels

    ignored = "Bonus", "Scatter"  # on winning lines

    def __post_init__(self):
        super().__post_init__()
        self.folder = f"{self.zone}/" if self.folder is None else self.folder and f"{self.folder}/"
        self.outlines = {} if not self.landed or "FramePathFormat" in self.landed else self.landed
        drawn = {}
        for name, draw in self.symbols().items():
            drawn |= self.symbol_pictures(name, draw)
        self.pictures = drawn | self.pictures | self.line_pictures() | self.signs()
        for name in self.symbols():
            play = self.plays.get(name, {})
            if name in self.films and play is not None:
                options = self.plays.get("all", {}) | play
                self.animations.setdefault(name, film(f"{self.folder}{self.films[name][0]}", **options))
        own = {"mist opacity": self.mist, "SlotMachine": self.machine_settings(), "Look": self.look_settings()}
        if self.audio:
            own["Audio"] = self.audio
        drawn = set(self.pictures).union(*self.more_sheets.values())
        self.settings = counted(merged({"Game": own}, self.settings), drawn)

    # ---- Pictures

    def symbol_pictures(self, name, draw):
        """As it stands and rushes by, its film, and its outline in light."""
        width, height = self.icon_size
        scale = 0.94 * min(self.cell) / 130
        half = width // 2, height // 2

        def still():
            return at(width / 2, height / 2, scale, draw())

        drawn = {
            f"{self.zone}/{self.prefix}{name}.png": (width, height, still),
            f"{self.zone}/blurred/{self.prefix}{name}.png": (*half, lambda: blurred(still)),
        }
        if name in self.films:
            form, first, count, wide = (*self.films[name], width)[:4]
            steps = [
                (wide, height, lambda part=step / (STEPS - 1): swell(draw(), wide, height, self.cell, scale, part))
                for step in range(STEPS)
            ]
            drawn |= there_and_back(f"{self.folder}{form}", first, count, steps)
        if name in self.outlines:
            drawn[f"{self.folder}{self.outlines[name]}"] = (*half, lambda: white(still))
        return drawn

    def line_pictures(self):
        if not self.lines:
            return {}
        lines = self.machine.lines if self.machine else server_lines(self.zone)
        return {
            f"{self.folder}{self.lines}"
            % (number + 1): (
                400,
                200,
                lambda rows=rows, color=LINE_COLORS[number % 10]: win_line(rows, color),
            )
            for number, rows in enumerate(lines)
        }

    def signs(self):
        if not self.sign_lines:
            return {}
        return {
            f"{self.zone}/sign.png": (128, self.sign_height, lambda: sign(self, self.sign_lines)),
            f"{self.zone}/panel.png": (128, self.sign_height, lambda: sign(self, ())),
        }

    # ---- The configuration

    def look_settings(self):
        """With what the kit has drawn."""
        drawn = {name: {"Landed": film(f"{self.folder}{picture}")} for name, picture in self.outlines.items()}
        if self.landed and not self.outlines:
            drawn = {name: {"Landed": self.landed} for name in ("Bonus", "Scatter")}
        if self.lines:
            drawn["Lines"] = {"PictureFormat": f"{self.folder}{self.lines}"}
        return Replaced(merged(drawn, self.look))

    def machine_settings(self):
        order, high_rules = self.order, self.high_rules
        if order is None:
            special = [name for name in ("Bonus", "Scatter", "WildCard") if name in self.symbols()]
            order = [*sorted(self.regular(), key=lambda name: int(name[4:])), *special]
        if high_rules is None:
            symbols = self.server.get("Symbols", {})
            high_rules = [
                symbol["PayRule"] for name, symbol in symbols.items() if "PayRule" in symbol and name in self.animations
            ]
        machine = {
            "IconNames": [self.item(name) for name in order],
            "IconSize": self.symbol_size,
            "HighIconPayRules": high_rules,
            "IconAnimationAssociation": Replaced(
                {
                    name: {"IsIgnored": True} | film if name in self.ignored else film
                    for name, film in self.animations.items()
                }
            ),
        }
        if self.place:
            machine["SlotMachinePosition"] = ByDevice(*(box[:2] for box in self.place))
            machine["SlotMachineSize"] = ByDevice(*(box[2:] for box in self.place))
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
    height = game.sign_height
    top = 26 if height > 100 else 10  # of the board; the chains are above
    middle = (top + height - 4) / 2
    size = min([34, 0.37 * (height - top)] + [225 / len(line) for line in lines])
    words = "".join(
        text(
            64,
            middle + (i - (len(lines) - 1) / 2) * size * 1.05 + size * 0.3,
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
        + f'<path d="M28,0 V{top + 4} M100,0 V{top + 4}" stroke="#3a2a1a" stroke-width="5"/>'
        f'<path d="M28,0 V{top + 4} M100,0 V{top + 4}" stroke="#d9b060" stroke-width="2" stroke-dasharray="4 3"/>'
        + rounded(4, top, 120, height - top - 4, 16, "url(#board)", "#2a0c04", 5)
        + rounded(10, top + 6, 108, height - top - 16, 11, "none", "url(#gold)", 3)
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
