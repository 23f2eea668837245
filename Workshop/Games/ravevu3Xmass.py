"""Santa's Sevens."""
import math

from draw import at, rounded, symbol
from game_files import Machine
from layouts import include, label, layout, node, sprite, stretched, timeline
from motifs import animals, circle, curve, people, scenery, treasures
from motifs.christmas import (
    BAUBLES,
    INK,
    SNOW,
    bells,
    candy_canes,
    flake,
    gingerbread,
    holly,
    red_hat,
    snow,
    snowman,
    tree,
)
from sevens_kit import REEL, emblem, lever_ball, lever_layout, lever_mount, seven
from slot_kit import Game, machine

ZONE = "ravevu3Xmass"
LAMPS = "#ff4a4a", "#ffd84a", "#4ae06a", "#5ab8ff", "#ff8af0"


# ---- Symbols, each in a box of 130 × 130


def triple():
    green, gold = ("#d8ff9a", "#2cac44", "#04541c"), ("#fffbc0", "#ffc81c", "#b8640a")
    return symbol(
        seven("sevenGreen", *green, x=38, y=78, scale=0.62)
        + seven("sevenGold", *gold, x=94, y=78, scale=0.62)
        + seven("sevenFront", "#ffb0a0", "#ed1c24", "#7b0010", x=64, y=70, scale=0.84, studs=True)
        + red_hat(58, 26, 0.72, -14)
    )


def red_seven():
    return symbol(
        seven("sevenRed", "#ffb0a0", "#ed1c24", "#7b0010", y=71, scale=0.88)
        + SNOW
        + snow(
            "M16,30 Q30,16 48,20 Q68,12 84,20 Q104,14 114,30 Q116,42 106,40 Q98,48 90,38 Q78,46 68,38 Q58,50 48,38"
            " Q38,44 30,38 Q16,46 16,30 Z"
        )
        + holly(66, 26, 0.62)
    )


# ---- Around the machine


def shining(lamps, radius=7):
    return "".join(
        circle(x, y, radius * 2.6, "url(#glow)") + circle(x, y, radius, color, "#fff", 1.6) for x, y, color in lamps
    )


def tree_lamps(part):
    return shining([(x, y, LAMPS[i % 5]) for i, (x, y) in enumerate(BAUBLES) if i % 2 == part]) + (
        circle(65, 16, 24, "url(#glow)") if part else ""
    )


BULBS = [(18 + i * 22, 12 + 22 * math.sin(math.pi * (i % 5 + 0.5) / 5)) for i in range(25)]


def wire():
    """566 × 44: above the reels."""
    bows = "".join(f"M{7 + i * 110},6 Q{62 + i * 110},62 {117 + i * 110},6 " for i in range(5))
    return (
        curve(bows, "#02280c", 7)
        + curve(bows, "#2c8c44", 3.4)
        + "".join(
            circle(x, y, 6.4, ("#8c2c34", "#8c742c", "#2c6c3c", "#34547c", "#7c3c74")[i % 5], INK, 2.4)
            for i, (x, y) in enumerate(BULBS)
        )
    )


def snowed_in(game):
    """The machine's front under snow."""
    drifts = (
        "M2,30 Q0,2 34,4 "
        + " ".join(f"Q{x + 20},{-2 + x % 3 * 2} {x + 40},4" for x in range(34, 514, 40))
        + " Q566,2 564,32 Q556,46 546,34 "
        + " ".join(f"Q{x - 14},{44 - x // 27 % 3 * 9} {x - 27},{20 + x // 27 % 2 * 4}" for x in range(546, 40, -27))
        + " Q14,48 2,30 Z"
    )
    return machine(game, 3, REEL) + SNOW + snow(drifts)


EQUALIZERS = {"Default Timeline": 1.6, "Regular spin animation": 0.3, "Win animation": 0.5}


def twinkling(about, picture, size, dances=False):
    """Every other lamp is alight in turn: slowly at rest, fast while the reels spin."""

    def lit(part):
        return {name: {"visible": [(0, part == 0), (seconds / 2, part == 1)]} for name, seconds in EQUALIZERS.items()}

    middle = size[0] / 2, 0
    sway = (
        {
            "Win animation": {
                "rotation": [(0, 0), (0.125, -5, "sineInOut"), (0.375, 5, "sineInOut"), (0.5, 0, "sineInOut")],
                "scale": [(0, 1), (0.25, 1.07, "sineInOut"), (0.5, 1, "sineInOut")],
            }
        }
        if dances
        else {}
    )
    nodes = [
        sprite(
            f"{ZONE}/{picture}{ending}.png",
            middle,
            anchor=(0.5, 0),
            during=(
                {name: lit(part).get(name, {}) | sway.get(name, {}) for name in EQUALIZERS}
                if part is not None
                else sway
            ),
            visible=None if part is None else part == 0,
        )
        for ending, part in (("", None), ("_0", 0), ("_1", 1))
    ]
    return layout(
        about + ".",
        *nodes,
        size=size,
        timelines=[
            timeline(name, seconds, next=name, autoplay=name == "Default Timeline")
            for name, seconds in EQUALIZERS.items()
        ],
    )


def candy_arm():
    """20 × 130."""
    return (
        '<clipPath id="arm"><rect x="4" y="4" width="12" height="122" rx="6"/></clipPath>'
        + rounded(3, 3, 14, 124, 7, "#fff", INK, 4)
        + '<g clip-path="url(#arm)">'
        + "".join(curve(f"M0,{y + 9} L20,{y - 9}", "#e8202c", 9) for y in range(0, 140, 24))
        + "</g>"
    )


# ---- The village


def sleigh(x, y, scale):
    """Before the moon, drawn by two reindeer."""
    deer = (
        "M0,0 q4,-14 20,-14 h22 q4,-12 10,-18 l-4,-12 l6,6 l2,-10 l4,10 l6,-4 l-4,9 l10,6 l-10,5 q-4,10 -8,20 l14,12"
        " l-4,4 l-18,-10 h-20 l-14,14 l-5,-3 l8,-16 Z"
    )
    body = (
        '<path d="M-120,-16 q-6,34 20,36 h62 q24,-2 24,-26 l-18,4 q-6,8 -26,8 q-20,0 -30,-22 Z M-118,30 h92'
        f' q18,0 20,-14 l5,2 q-2,18 -24,18 h-93 Z M-76,-4 q-2,-26 12,-30 l10,-14 l4,14 q12,6 8,30 Z"/><path d="{deer}"'
        f' transform="translate(14 0)"/><path d="{deer}" transform="translate(92 -12)"/>'
    )
    return f'<g transform="translate({x} {y}) rotate(-8) scale({scale})" fill="#0c1034">{body}</g>' + curve(
        f"M{x - 20 * scale},{y} L{x + 140 * scale},{y - 40 * scale}", "#0c1034", 2
    )


def village(game):
    flakes = "".join(circle(i * 173 % 1136, i * 89 % 620, 2 + i % 4 * 1.4, "#fff", opacity=0.75) for i in range(110))
    red, white = ("#ff8a6a", "#c8342c", "#7c1014"), ("#ffffff", "#e4f2ff", "#a4c8ec")
    gifts = "".join(
        at(x, y, s, treasures.gift(*look))
        for x, y, s, look in (
            (1060, 560, 0.8, ()),
            (1108, 580, 0.62, (("#a8e8ff", "#2c84e0", "#0c2c84"), ("#ffffff", "#ffe0e0", "#e89090"))),
            (1006, 584, 0.56, (("#c8ff9a", "#2cac44", "#04541c"), ("#ffd0c0", "#f0303c", "#8c0410"))),
        )
    )
    pines = "".join(
        scenery.tree(x, 500, h, "pine", "snow") for x, h in ((30, 250), (262, 230), (1110, 300), (872, 230))
    )
    return (
        scenery.sky("night", (214, 150))
        + sleigh(206, 160, 0.62)
        + scenery.mountains(420, ("#a4b8ec", "#4c64b0", "#28387c"))
        + scenery.hills(420, ("#f0f8ff", "#a4c4ec"), 1)
        + pines
        + scenery.house(108, 516, 134, 116, ("#c8845c", "#84482c"), white, True, door=red[1])
        + scenery.house(916, 516, 140, 122, ("#c8845c", "#84482c"), white, True, door="#2c8c4c")
        + scenery.hills(510, ("#ffffff", "#cce4fc", "#84acdc"), 4, 10)
        + snowman(62, 600, 0.92)
        + gifts
        + flakes
    )


# ---- The game

LEVER, EQUALIZER, LOGO, HINTS, MIST = 10, 11, 12, 13, 460
TEXTS = {
    "ravevu3Xmass_hint_0": "Pull the lever for presents!",
    "ravevu3Xmass_hint_1": "Three baubles anywhere bring eight free spins!",
    "ravevu3Xmass_hint_2": "Santa stands for every symbol!",
    "ravevu3Xmass_hint_3": "Merry Christmas and lucky sevens!",
}
FRONT = [
    include("Layouts/Games/sevens_mist.ccbi", tag=MIST),
    node(
        include(f"{ZONE}_lights.ccbi", (285, 518)),
        include(f"{ZONE}_tree.ccbi", (148, 106)),
        include(f"{ZONE}_tree.ccbi", (858, 106)),
        tag=EQUALIZER,
    ),
    include(f"{ZONE}_lever.ccbi", (876, 290), tag=LEVER),
    sprite(f"{ZONE}/emblem.png", (213, 412), scale=0.82, tag=LOGO),
    stretched("game_bar/win.png", (30, 29, 30, 29), (860, 56), (568, 117), scale=0.5),
    node(
        *(label(key, 16, (568, 117), "#ffffff", stroke=1, visible=number == 0) for number, key in enumerate(TEXTS)),
        tag=HINTS,
    ),
]
GAME = Game(
    "777Zivav",
    "Santa's Sevens",
    ("#ffd0c0", "#c8202c", "#4a040c"),
    [triple, red_seven, animals.reindeer, gingerbread, treasures.gift, bells, candy_canes],
    letters=0,
    wild=people.santa,
    scatter=flake,
    scene=village,
    machine=Machine(
        reels=3,
        rows=3,
        lines=[[1, 1, 1], [0, 0, 0], [2, 2, 2], [0, 1, 2], [2, 1, 0]],
        box=(313, 130, 510, 363),
        front=FRONT,
        display=include("Layouts/Games/sevens_free_rounds_display.ccbi"),
    ),
    pictures={
        f"{ZONE}/machine.png": (566, 415, lambda: snowed_in(GAME)),
        f"{ZONE}/emblem.png": (180, 190, lambda: emblem(GAME, people.santa)),
        f"{ZONE}/tree.png": (130, 196, tree),
        f"{ZONE}/lights.png": (566, 44, wire),
        f"{ZONE}/lever_mount.png": (80, 100, lever_mount),
        f"{ZONE}/lever_arm.png": (20, 130, candy_arm),
        f"{ZONE}/lever_ball.png": (60, 60, lever_ball),
    }
    | {f"{ZONE}/tree_{part}.png": (130, 196, lambda part=part: tree_lamps(part)) for part in (0, 1)}
    | {
        f"{ZONE}/lights_{part}.png": (
            566,
            44,
            lambda part=part: shining([(x, y, LAMPS[i % 5]) for i, (x, y) in enumerate(BULBS) if i % 2 == part], 6),
        )
        for part in (0, 1)
    },
    files={
        "lever.ccbi": lever_layout(ZONE, "Run trigger animation"),
        "tree.ccbi": twinkling("A tree that dances when the player wins", "tree", (130, 196), dances=True),
        "lights.ccbi": twinkling("The lights above the reels", "lights", (566, 44)),
    },
    texts=TEXTS | {"ravevu3Xmass_string_with_free_rounds_count": "%lld"},
    settings={
        "Game": {
            "SlotMachine": {
                "TriggerCCB": str(LEVER),
                "TriggerBtn": "5,1",
                "EqualizersContainer": str(EQUALIZER),
                "LogoSprite": str(LOGO),
                "HintsContainer": str(HINTS),
                "HighIconPayRules": [f"777ZivavIcon{i}" for i in (4, 5, 6, 7)],
                "IconAnimationDuration": 0.5,
                "IconAnimationScale": 1.12,
                "AdditionalReelStoppingGap": 0.12,
                "IterationsToAnimateAllLines": ["0"],
            },
            "Audio": {
                "sound for icon win": "ravevu3Xmass_sfx_game_iconWin_%d.wav",
                "sound for ine with wild icon": "SB_flying_multiplier_moves.wav",
            },
        }
    },
    sounds={
        f"{ZONE}_sfx_gui_PlayButton.wav": "SB_startspin.wav",
        f"{ZONE}_sfx_game_MerryChristmas.wav": "SB_bellring.wav",
    }
    | {
        f"{ZONE}_sfx_game_iconWin_Scatter_{i + 1}.wav": file
        for i, file in enumerate(("slots_scatter.wav", "Gift_Free_Rounds.wav", "QZ_congrats.wav"))
    }
    | {
        f"{ZONE}_sfx_game_iconWin_{i + 1}.wav": file
        for i, file in enumerate(
            ("slots_win.wav", "DB_winning_line.wav", "DB_sparkle_animation.wav", "SB_collect.wav", "Coins_Credited.wav")
        )
    },
    weights={"Icon5": 4.5, "Icon6": 3, "Icon7": 2, "WildCard": 0.7},
    server={
        "Symbols": {
            "Icon1": {"Pays": [0, 0, 10]},
            "Icon2": {"Pays": [0, 0, 10]},
            "Icon3": {"Pays": [0, 0, 16]},
            "Icon4": {"Pays": [0, 0, 25]},
        }
    },
    rules=(
        ("WildCard", "Santa stands for every symbol but the bauble."),
        ("Scatter", "Three baubles anywhere bring eight free spins, and all wins are doubled."),
    ),
)
