"""Safari Climb."""
import math

from character_choice import CharacterChoice
from classic_kit import ClassicGame, film, repeated, rope, spread
from draw import at, shape, star, symbol
from game_files import Replaced, option
from layouts import (
    CREAM,
    GOLD,
    Node,
    include,
    label,
    layout,
    menu,
    node,
    page,
    plate,
    sprite,
    summary,
    timeline,
    welcome,
)
from motifs import animals, circle, curve, ellipse, fruits, scenery, treasures
from sheets import gradients
from signs import NamedMachine

ZONE = "veduzararad"
COLORS = "#ffe08a", "#c8641c", "#3c1404"
INK = "#1e0c04"


# ---- The savanna


def savanna(game=None):
    def acacia(x, base, size):
        trunk = (
            f"M{x - 9 * size},{base} Q{x - 4 * size},{base - 70 * size} {x - 34 * size},{base - 130 * size}"
            f" M{x + 4 * size},{base} Q{x + 2 * size},{base - 80 * size} {x + 38 * size},{base - 134 * size}"
        )
        crowns = "".join(
            ellipse(x + dx * size, base + dy * size, rx * size, 24 * size, "url(#acacia)", INK, 4)
            for dx, dy, rx in ((-42, -138, 74), (50, -146, 70), (4, -164, 92))
        )
        return curve(trunk, INK, 20 * size) + curve(trunk, "#7a4424", 11 * size) + crowns

    return (
        scenery.sky("sunset", (568, 210))
        + scenery.mountains(390, ("#e8a87c", "#a8644c", "#64303c"))
        + scenery.hills(392, ("#f0b450", "#a8601c"), 1)
        + gradients(acacia=("#c8d85c", "#6c9430", "#2c5420"))
        + acacia(170, 450, 1.25)
        + acacia(980, 440, 1.35)
        + acacia(330, 410, 0.6)
        + acacia(800, 408, 0.55)
        + scenery.hills(470, ("#ffd06c", "#c47c28", "#7c4010"), 3, 14)
        + scenery.grass(520, "#f0c85c")
    )


# ---- Around the reels


def dust(part):
    """Beside a reel that may bring more; 195 × 469, of which the reel is the middle."""
    rim = 'x="20" y="8" width="155" height="453" rx="14" fill="none"'
    leaves = "".join(
        f'<g transform="translate({x} {(y + 34 * part) % 469:.0f}) rotate({(y * 7 + 60 * part) % 360:.0f})">'
        + shape("M0,-12 Q11,-4 0,13 Q-11,-4 0,-12 Z", "#8ce04c", "#1c5c14", 2)
        + "</g>"
        for i, y in enumerate(range(4, 469, 34))
        for x in ((17, 178) if i % 2 else (24, 171))
    )
    return (
        '<filter id="hope"><feGaussianBlur stdDeviation="5"/></filter>'
        + f'<rect {rim} stroke="#ffb41c" stroke-width="16" filter="url(#hope)"'
        f' opacity="{0.55 + 0.4 * math.sin(math.pi * part):.2f}"/><rect {rim} stroke="url(#gold)" stroke-width="5"/>'
        + leaves
    )


BOXES = {"phone": (195, 110, 760, 450), "tablet": (138, 162, 760, 450)}


def behind(device):
    """How many lines are played, at both sides."""
    left, bottom, width, height = BOXES[device]
    y = bottom + height / 2
    return [
        part
        for x, tag in ((left - 76, 992), (left + width + 76, 991))
        for part in (
            plate((84, 74), (x, y)),
            label("LINES", 17, (x, y + 16), GOLD),
            label("", 28, (x, y - 10), CREAM, tag=tag),
        )
    ]


CHOICE = CharacterChoice(
    ZONE,
    "VeduzaRarad",
    "Who leads your free spins?",
    ("#ffe9a0", "#e08a2c", "#7c3410"),
    [("Monkey", 7, animals.monkey, 15, 1), ("Lion", 9, animals.lion, 8, 2), ("Elephant", 10, animals.elephant, 5, 4)],
    {"SoundAnimalPicked": "Gift_Free_Rounds.wav"},
)


# ---- The bonus game: a monkey climbs palms

TILE, COLUMNS, ROWS = (110, 120), 13, 42
PALMS = 4, 6, 8  # their columns
STEPS, FIRST, APART = 8, 720, 480  # the rows of bananas, from below
LEFT = 568 - TILE[0] * COLUMNS / 2


def trunk(leaves=False):
    rings = "".join(
        shape(f"M27,{y} Q55,{y + 13} 83,{y} L79,{y + 34} Q55,{y + 46} 31,{y + 34} Z", "url(#bark)", INK, 4)
        for y in range(-40, 130, 30)
    )
    vine = leaves and curve("M30,8 Q60,40 80,52 Q54,80 32,112", "#1c5c14", 9) + curve(
        "M30,8 Q60,40 80,52 Q54,80 32,112", "#6cc83c", 4
    ) + "".join(
        f'<g transform="translate({x} {y}) rotate({turn})">'
        + shape("M0,0 Q14,-16 30,0 Q14,14 0,0 Z", "#7cd84c", "#1c5c14", 3)
        + "</g>"
        for x, y, turn in ((62, 38, -30), (50, 84, 160), (76, 54, 30))
    )
    return gradients(bark=("#e0a468", "#a8682c", "#6c3c14")) + rings + (vine or "")


def ground(top):
    earth = '<rect x="-4" y="-4" width="118" height="128" fill="#7c4c20"/>' + "".join(
        ellipse(x, y, 9, 5, "#9c6834", opacity=0.6) for x, y in ((24, 62), (70, 88), (92, 48), (46, 106))
    )
    if not top:
        return earth
    blades = "".join(
        shape(f"M{x - 7},34 Q{x - 3},8 {x + 4},-0 Q{x + 5},16 {x + 7},34 Z", color, "#1c5c14", 2.4)
        for x, color in zip(range(0, 111, 10), ("#6cc83c", "#8ce04c") * 6)
    )
    return (
        '<clipPath id="below"><rect x="-4" y="30" width="118" height="94"/></clipPath>'
        f'<g clip-path="url(#below)">{earth}</g>'
        + blades
        + '<rect x="-4" y="28" width="118" height="16" fill="#5cb434"/>'
    )


def tiles(game=None):
    """With a margin of 2 around each."""
    drawn = trunk(), trunk(True), ground(True), ground(False)
    clip = '<clipPath id="tile"><rect x="-2" y="-2" width="114" height="124"/></clipPath>'
    return clip + "".join(
        f'<g transform="translate({2 + 114 * place} 2)" clip-path="url(#tile)">{body}</g>'
        for place, body in enumerate(drawn)
    )


def level():
    """The tile map."""
    height = TILE[1] * ROWS
    top = FIRST + (STEPS - 1) * APART + 520  # of the palms

    def tile(column, row):
        above = ROWS - 1 - row
        if above < 2:
            return 3 + (above == 0)
        return (1 + (above % 4 == 2)) if column in PALMS and (above + 1) * TILE[1] <= top else 0

    def item(kind, palm, y, **more):
        properties = "".join(f'<property name="{key}" value="{value}"/>' for key, value in more.items())
        return f'  <object type="{kind}" x="{(PALMS[palm] + 0.5) * TILE[0]:g}" y="{height - y:g}"' + (
            f"><properties>{properties}</properties></object>\n" if properties else "/>\n"
        )

    items = (
        item("Player", 1, 300)
        + "".join(
            item(f"B{1 + (row >= 3) + (row >= 6)}", palm, FIRST + row * APART, row=row, index=palm)
            for row in range(STEPS)
            for palm in range(3)
        )
        + "".join(item("End", palm, top) for palm in range(3))
    )
    grid = ",\n".join(",".join(str(tile(column, row)) for column in range(COLUMNS)) for row in range(ROWS))
    return (
        '<?xml version="1.0" encoding="UTF-8"?>\n<!-- Three palms; written by draw_games.py. -->\n<map version="1.10"'
        f' orientation="orthogonal" renderorder="right-down" width="{COLUMNS}" height="{ROWS}" tilewidth="{TILE[0]}"'
        f' tileheight="{TILE[1]}">\n <tileset firstgid="1" name="palms" tilewidth="{TILE[0]}" tileheight="{TILE[1]}"'
        f' spacing="4" margin="2"><image source="{ZONE}_palms.png" width="1136" height="640"/></tileset>\n '
        f'<layer name="palms" width="{COLUMNS}" height="{ROWS}"><data encoding="csv">\n{grid}\n</data></layer>\n '
        f'<objectgroup name="objects">\n{items} </objectgroup>\n</map>\n'
    )


def limb(path, width=19):
    return curve(path, "#280e02", width + 8) + curve(path, "#8c5022", width)


def climber(part):
    """160 × 200; hands and feet take turns."""
    swing = 24 * math.sin(math.tau * part)
    tail = "M98,158 Q146,172 136,132 Q128,112 142,104"
    body = curve(tail, "#280e02", 15) + curve(tail, "#8c5022", 8)
    for side, reach in ((-1, swing), (1, -swing)):
        hand, foot = (80 + 34 * side, 34 - reach), (80 + 36 * side, 176 + reach * 0.6)
        body += limb(f"M{80 + 26 * side},104 Q{80 + 62 * side},{70 - reach * 0.5:.0f} {hand[0]},{hand[1]:.0f}") + limb(
            f"M{80 + 18 * side},144 Q{80 + 60 * side},{150 + reach * 0.3:.0f} {foot[0]},{foot[1]:.0f}"
        )
        body += circle(hand[0], round(hand[1]), 12, "#ffd0a0", "#280e02", 4) + ellipse(
            foot[0], round(foot[1]), 14, 10, "#ffd0a0", "#280e02", 4
        )
    return symbol(
        body + ellipse(80, 124, 36, 42, "#8c5022", "#280e02", 4.4) + ellipse(80, 130, 22, 28, "#e8b078")
    ) + at(80, 78, 0.66, animals.monkey())


def rich(part):
    """190 × 220; it stands, throws coins and catches them."""
    hop = 9 * abs(math.sin(math.tau * part))
    body = f'<g transform="translate(0 {-hop:.1f})">'
    tail = "M116,172 Q170,186 160,142 Q152,122 168,112"
    body += curve(tail, "#280e02", 15) + curve(tail, "#8c5022", 8)
    for side in (-1, 1):
        wave = 12 * math.sin(math.tau * part + side)
        body += limb(f"M{95 + 20 * side},162 Q{95 + 34 * side},186 {95 + 26 * side},204") + ellipse(
            95 + 32 * side, 207, 17, 9, "#ffd0a0", "#280e02", 4
        )
        body += limb(f"M{95 + 26 * side},128 Q{95 + 70 * side},126 {95 + 64 * side},{92 + wave:.0f}")
    body += (
        symbol(ellipse(95, 148, 36, 40, "#8c5022", "#280e02", 4.4) + ellipse(95, 154, 22, 26, "#e8b078"))
        + at(95, 98, 0.68, animals.monkey())
        + at(31, 84, 0.42, treasures.money_bag())
        + at(159, 84, 0.42, treasures.money_bag())
        + "</g>"
    )
    coins = "".join(
        circle(
            round(95 + (i - 2) * 34 + 8 * math.sin(i)),
            round(52 - 44 * math.sin(math.pi * ((part + i / 5) % 1))),
            9,
            "url(#gold)",
            "#6b3300",
            3,
        )
        for i in range(5)
    )
    return coins + body


def bunch(count):
    """120 × 120."""
    one = fruits.banana()
    if count == 1:
        return at(60, 60, 0.72, one)
    turns = (-24, 0, 24) if count == 3 else (-14, 14)
    shine = (
        count == 3
        and f'<path d="{star(60, 60, 59, 40, 14)}" fill="#ffe27a" opacity="0.8"/>'
        + '<circle cx="60" cy="60" r="46" fill="url(#glow)"/>'
    )
    return (shine or "") + "".join(f'<g transform="rotate({turn} 84 16)">{at(58, 62, 0.74, one)}</g>' for turn in turns)


def boom():
    """120 × 120."""
    return (
        shape(star(60, 60, 56, 28, 11), "#fff27a", "#c07c04", 4)
        + shape(star(60, 60, 36, 18, 9), "#ffffff", "#ffb41c", 3)
        + "".join(
            shape(f"M{x},{y} q12,-10 18,4 q-8,8 -18,-4 Z", "#ffd81c", "#6b4202", 2.6)
            for x, y in ((8, 30), (92, 18), (88, 92), (14, 96))
        )
    )


def crown():
    """340 × 220: fronds and coconuts, with the trunk's end in the middle."""
    frond = (
        "M0,0 Q50,-62 128,-34 Q158,-16 164,26 L142,8 L138,34 L118,6 L110,34 L92,4 L78,30 L64,4 L48,22 L38,4 L16,14 Z"
    )
    return gradients(frond=("#c8f06c", "#4cac34", "#145c24")) + symbol(
        "".join(
            f'<path d="{frond}" transform="translate(170 108) scale({side} 1) rotate({turn})" fill="url(#frond)"'
            f' stroke="{INK}" stroke-width="4.6" stroke-linejoin="round"/>'
            for turn, side in ((34, 1), (34, -1), (4, 1), (4, -1), (-30, 1), (-30, -1))
        )
        + "".join(
            circle(x, y, 15, "#8c5424", INK, 4) + circle(x - 4, y - 5, 4, "#d89c64")
            for x, y in ((150, 120), (190, 120), (170, 106))
        )
    )


def arrow(side, color):
    """120 × 120."""
    path = "M78,26 L34,60 L78,94 L78,74 H96 V46 H78 Z"
    body = circle(60, 60, 54, color, INK, 5) + circle(60, 60, 46, "none", "#fff6c8", 3) + shape(path, "#fff", INK, 4)
    return lambda: f'<g transform="translate(120 0) scale(-1 1)">{body}</g>' if side == "right" else body


ARROWS = {
    f"{ZONE}/{side}{state}.png": (120, 120, arrow(side, color))
    for side in ("left", "right")
    for state, color in (("", "#3c9c34"), ("_pressed", "#8ce04c"), ("_disabled", "#8c8c84"))
}


def counter(about, words, value):
    beats = {"run": {"scale": [(0, 1), (0.15, 1.25, "sineOut"), (0.5, 1, "sineIn")]}}
    return layout(
        f"{about}.",
        node(
            plate((150, 84), (0, 0)),
            label(words, 17, (0, 19), GOLD),
            label("", value, (0, -11), CREAM, stroke=3, tag=1),
            tag=1,
            during=beats,
        ),
        size=(0, 0),
        timelines=[timeline("run", 0.5)],
    )


def arrow_button(side, x):
    return Node(
        "SpriteMenuItem",
        name=side,
        normal=f"{ZONE}/{side}.png",
        selected=f"{ZONE}/{side}_pressed.png",
        disabled=f"{ZONE}/{side}_disabled.png",
        anchor=(0.5, 0.5),
        position=(x, 170),
    )


JUNGLE = page(sprite(f"{ZONE}_jungle.png", at=(568, 480), scale=1.5, name="far"))
GAME_PAGE = page(
    node(at=(LEFT, -110), name="palms"),
    include(f"{ZONE}_total.ccbi", (220, 500), name="total"),
    include(f"{ZONE}_collected.ccbi", (916, 500), name="collected"),
    node(
        *(label("", 50, ((palm - 1) * 2 * TILE[0], 0), stroke=5, tag=palm + 1) for palm in range(3)),
        at=(568, 250),
        name="values",
    ),
    menu(arrow_button("left", 220), arrow_button("right", 916), name="menu"),
)
BONUS = layout(
    "A climb. Its pages are the jungle, the welcome, the palms and the summary.",
    JUNGLE,
    welcome(),
    GAME_PAGE,
    summary(),
)
PATHS = {
    "BackgroundContainer": JUNGLE.path("far"),
    "GameContainer": GAME_PAGE.path("palms"),
    "LeftButton": GAME_PAGE.path("left"),
    "RightButton": GAME_PAGE.path("right"),
    "TotalWinCBB": GAME_PAGE.path("total"),
    "CollectedCBB": GAME_PAGE.path("collected"),
    "TotalWinLable": GAME_PAGE.path("total") + ",1,1",
    "CollectedLable": GAME_PAGE.path("collected") + ",1,1",
    "WinNode": GAME_PAGE.path("values"),
}
PRIZES = (3, 5, 8), (4, 6, 10), (5, 8, 12), (8, 12, 20), (10, 15, 25), (12, 20, 30), (20, 30, 60), (25, 40, 100)
BONUS_STEPS = [
    {
        "Decision": "Pick",
        "Options": [
            option(3 * row + place + 1, "Multiplier", prize, 5 - 2 * place, name=f"Banana{prize}")
            for place, prize in enumerate(prizes)
        ],
    }
    for row, prizes in enumerate(PRIZES)
]


# ---- The game


class Safari(ClassicGame):
    """The films of symbols lie beside their anchor."""

    def __init__(self, *look, **more):
        super().__init__(*look, **more)
        for name, picture in self.pictures.items():
            if name.startswith(f"{ZONE}/icon") and isinstance(picture, tuple):
                self.pictures[name] = (
                    *picture[:2],
                    lambda draw=picture[2]: f'<g transform="translate(19 0)">{draw()}</g>',
                )


OWN = {
    "Elephant": animals.elephant,
    "Lion": animals.lion,
    "Giraffe": animals.giraffe,
    "Monkey": animals.monkey,
    "Zebra": animals.zebra,
}
FRAMES = {
    "Icon1": 34,
    "Icon2": 33,
    "Icon3": 33,
    "Icon4": 32,
    "Icon5": 34,
    "Icon6": 38,
    "Icon7": 25,
    "Icon8": 35,
    "Icon9": 37,
    "Icon10": 58,
}
GAME = Safari(
    "VeduzaRarad",
    "Safari Climb",
    COLORS,
    list(OWN.values()),
    zone=ZONE,
    wild=animals.leopard,
    scatter=treasures.compass,
    bonus=fruits.banana,
    scene=savanna,
    icon=animals.elephant,
    backgrounds={"jungle": scenery.jungle, "palms": tiles},
    letters=5,
    icon_size=(202, 156),
    cell=(152, 150),
    lines="lines/%02d.png",
    films={name: (f"{name.lower()}/%02d.png", 1, count, 243) for name, count in FRAMES.items()}
    | {
        "WildCard": ("iconWild/%02d.png", 1, 50, 243),
        "Bonus": ("iconBonus/%02d.png", 1, 55, 243),
        "Scatter": ("iconFreeSpins/%02d.png", 1, 49, 243),
    },
    room={"tablet": (890, 640)},
    machine=NamedMachine("Safari Climb", box=BOXES["phone"], tablet=BOXES["tablet"], draws_lines=True, behind=behind),
    pictures=repeated(
        f"{ZONE}/chain/%02d.png",
        1,
        30,
        [(193, 193, lambda i=i: rope(i / 6, "#4cac34", 193, 193, 24, INK)) for i in range(6)],
    )
    | repeated(f"{ZONE}/goingCrazy/%02d.png", 1, 6, [(195, 469, lambda i=i: dust(i / 6)) for i in range(6)])
    | spread(
        "veduzararadBonus/MonkeyClimb/MC%04d.png",
        0,
        [round(frame * 8 / 17) % 8 for frame in range(17)],
        [(160, 200, lambda i=i: climber(i / 8)) for i in range(8)],
        True,
    )
    | spread(
        "veduzararadBonus/MonkeyMoney/MH%04d.png",
        0,
        [frame // 2 % 8 for frame in range(33)],
        [(190, 220, lambda i=i: rich(i / 8)) for i in range(8)],
        True,
    )
    | {f"veduzararadBonus/Banana{count}.png": (120, 120, lambda count=count: bunch(count)) for count in (1, 2, 3)}
    | {"veduzararadBonus/BananaBoom.png": (120, 120, boom), "veduzararadBonus/Palm.png": (340, 220, crown)}
    | ARROWS
    | CHOICE.pictures,
    files={
        "again.ccbi": NamedMachine.AGAIN_LAYOUT,
        "bonus.ccbi": BONUS,
        "total.ccbi": counter("The win so far", "TOTAL WIN", 34),
        "collected.ccbi": counter("How many rows are done", "BANANAS", 25),
        "BonusGameLevel.tmx": level(),
    }
    | CHOICE.files,
    settings={
        "Game": {
            "TagPaths": {"ScatterInScatterCCB": str(NamedMachine.AGAIN)},
            "SlotMachine": CHOICE.machine,
            "Popup": {"ScatterWelcome": Replaced(CHOICE.popup), "MegaWin": {"CounterSoundFileName": "coins.wav"}},
            "Audio": {f"sound for {rule}": "DB_winning_line.wav" for rule in OWN},
        },
        "Bonus": {"TagPaths": PATHS},
    },
    sounds={
        f"{ZONE}_music_BonusMusic1.mp3": "Music/bonus_game.ogg",
        f"{ZONE}_sfx_BonusChooseBanana.wav": "SB_collect.wav",
        f"{ZONE}_sfx_BonusChooseBigBanana.wav": "cards_scratched.wav",
        f"{ZONE}_sfx_BonusChooseMegaBanana.wav": "Gift_Free_Rounds.wav",
        f"{ZONE}_sfx_BonusMonkeyEnd.wav": "coins.wav",
        f"{ZONE}_sfx_BonusSummaryPopup.wav": "Gift_Level_Up.wav",
    },
    texts={
        f"{ZONE}_game_scatter_retriggerFormat": "%d more free spins!",
        "pick_bonus_title": "Bananas!",
        "pick_bonus_rules": (
            "The monkey climbs by itself. Let it jump from palm to palm: it gets the bananas that it meets on its"
            " way up."
        ),
        f"{ZONE}_bonus_calc_desc_scatter_bonus_mult": "Bet per line x bananas x both multipliers",
        f"{ZONE}_bonus_calc_desc_scatter_mult": "Bet per line x bananas x free spins' multiplier",
        f"{ZONE}_bonus_calc_desc_bonus_mult": "Bet per line x bananas x bonus multiplier",
        f"{ZONE}_bonus_calc_desc_regular": "Bet per line x bananas",
    }
    | CHOICE.texts,
    bonus_steps=BONUS_STEPS,
    weights={"WildCard": 4.8},
    server={
        "Symbols": {f"Icon{10 - place}": {"PayRule": rule} for place, rule in enumerate(OWN)},
        "PayTable": CHOICE.prices,
        "Features": {"FreeRounds": {"Choices": CHOICE.choices}},
        "InFreeRounds": {"Features": {"FreeRounds": {"Choices": None, "Rounds": 5}}},
    },
    symbol_size=(202, 156),
    plays={"all": {"speed": 23, "size": (243, 156), "anchor": (0.58, 0.5)}},
    look={
        "Title": NamedMachine.NAME,
        "Margins": {"Below": 28, "Above": 44},
        "Bonus": {"Seconds": 4.5},
        "Scatter": {"Seconds": 1.7},
        "FramesShowWithScatter": True,
        "Anticipation": {
            "StoppingGap": 2,
            "Foreground": film(f"{ZONE}/goingCrazy/%02d.png", speed=15),
            "ForegroundScale": (195 / 152, 469 / 450),
            "ShowsOnFollowingReels": True,
        },
        "Lines": {"Seconds": 1.5, "HideSymbolsBelow": True},
        "Foreground": {"Film": film(f"{ZONE}/chain/%02d.png", speed=30, size=(193, 193))},
        "WinValue": {
            "FontName": "Surf Safari.TTF",
            "FontSize": 48,
            "Color": "FFCC00",
            "StrokeColor": "050505",
            "StrokeSize": 1.3,
        },
        "WinPopups": {"AreQuiet": True, "Mega": 2913},
    },
    rules=(
        ("WildCard", "Stands for every symbol but those on their signs."),
        (
            "Scatter",
            (
                "Three compasses anywhere bring free spins. Choose the animal that leads them: it decides how many"
                " there are, and what wins are worth."
            ),
        ),
        ("Bonus", "Three bananas anywhere let a monkey climb for more of them."),
    ),
)
