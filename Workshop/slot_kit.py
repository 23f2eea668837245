"""The kit for games: a slot game names its colours and some symbols of its own, and the kit makes the rest. What
becomes of a description is in game_pack.py."""
import math
from collections.abc import Callable
from dataclasses import KW_ONLY, dataclass, field

from draw import at, headline, shape, star, symbol, text
from game_files import Machine
from motifs import around, sunbeams
from sheets import gradients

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
    # Further sheets, by what follows the game's name, or by their whole names after a "/". Some are `halved` for
    # screens of low density, and `sharp` ones, which are shown enlarged, have two pixels for each point.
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

    # ---- What the server knows, of a game with a machine; that of others is written by hand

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


def machine(game, count=5, reel=(160, 400), windows=None, rim=26):
    """Its front: a rim in the game's colours between golden edges, with lamps, around the reels."""
    width, height = count * reel[0] + 2 * rim + 4, reel[1] + 2 * rim
    holes = "".join(
        f"M{rim + 6 + x},{rim + y} h{w - 8} a4,4 0 0 1 4,4 v{h - 8} a4,4 0 0 1 -4,4 h{8 - w} a4,4 0 0 1 -4,-4 v{8 - h}"
        " a4,4 0 0 1 4,-4 Z "
        for x, y, w, h in windows or columns(count, reel)
    )
    outer = (
        f"M30,3 H{width - 30} Q{width - 3},3 {width - 3},30"
        f" V{height - 30} Q{width - 3},{height - 3} {width - 30},{height - 3} H30 Q3,{height - 3} 3,{height - 30} V30"
        " Q3,3 30,3 Z "
    )
    middle = rim // 2 + 1
    lamps = [(x, y) for x in range(28, width - 20, 40) for y in (middle, height - middle)]
    lamps += [(x, y) for y in range(54, height - 40, 43) for x in (middle, width - middle)]
    return (
        gradients(rim=game.colors)
        + (
            f'<path fill-rule="evenodd" d="{outer}{holes}" fill="url(#rim)" stroke="#2a0c04" stroke-width="6"/>'
            f'<path d="{outer}{holes}" fill="none" stroke="url(#gold)" stroke-width="4"/>'
        )
        + "".join(
            f'<circle cx="{x}" cy="{y}" r="{rim // 4}" fill="url(#bulbOn)" stroke="#7c4413" stroke-width="2"/>'
            for x, y in lamps
        )
    )


def darker(color, part):
    return "#" + "".join(f"{int(int(color[i:i + 2], 16) * part):02x}" for i in (1, 3, 5))


def bar(x, height):
    """Between two reels, as wide as that of the machine's front."""
    return (
        f'<rect x="{x - 5}" width="10" height="{height}" fill="#2a0c04"/>'
        f'<rect x="{x - 4}" width="8" height="{height}" fill="url(#gold)"/>'
        f'<rect x="{x - 1}" width="2" height="{height}" fill="url(#rim)"/>'
    )


def reels(game, free, count=5, reel=(160, 400), rows=3, with_bars=False):
    """Behind the symbols: dark, and lighter in free spins."""
    name, color, (width, height) = f"strip{free}", game.colors[1 if free else 2], reel
    edges = [-(-height * row // rows) for row in range(1, rows)]
    return (
        gradients(**{name: [darker(color, part) for part in (0.25, 0.6, 0.85, 0.6, 0.25)]})
        + "".join(
            f'<rect x="{x}" width="{width}" height="{height}" fill="url(#{name})"/>'
            f'<path d="{" ".join(f"M{x + 12},{y} h{width - 24}" for y in edges)}" stroke="#fff" stroke-width="2"'
            f' opacity="0.2"/><rect x="{x}" width="5" height="{height}" fill="#000" opacity="0.25"/>'
            f'<rect x="{x + width - 5}" width="5" height="{height}" fill="#000" opacity="0.25"/>'
            for x in range(0, count * width, width)
        )
        + (gradients(rim=game.colors) + "".join(bar(i * width, height) for i in range(1, count)) if with_bars else "")
    )


def name_on_sign(game):
    return symbol(headline(240, 62, 60, game.title, "#2a0420", 18, "#2a0420", 7))


# ---- Lines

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
