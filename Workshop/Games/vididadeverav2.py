"""Emerald City: a good witch's kisses are worth some bets, and in free spins a whirlwind makes one reel after the other
wild. In the bonus game three equal keys open the city, where a wizard brings a multiplier to light."""
import math

from bonus_stages import formula_keys
from classic_kit import repeated
from draw import rounded, shape, star, symbol, text
from game_files import Machine, option
from layouts import (
    CREAM,
    GOLD,
    MIDDLE,
    SUMMARY_TAGS,
    Node,
    appear,
    button,
    fade,
    include,
    label,
    layout,
    menu,
    node,
    plate,
    plate_button,
    pulse,
    sprite,
    summary,
    timeline,
    title,
)
from motifs import around, circle, curve, ellipse, emerald, people, scaled, scenery, travel, treasures
from sheets import alone, gradients
from slot_kit import Game, called, drawn_lines, pay_rules
from sticky_reels import wild_letters

ZONE = "vididadeverav2"
COLORS = "#d8ffe8", "#189c8c", "#043c44"


# ---- The whirlwind


def whirl(turn):
    """A reel of 160 × 400."""
    rings = ""
    for i in range(13):
        lean = 9 * math.sin(math.tau * (turn + i / 6))
        x, y, wide = 80 + lean, 388 - i * 31, 44 + i * 2.6
        way = (turn * 2 + i * 0.37) % 1
        rings += ellipse(round(x, 1), y, wide, 24, "url(#wind)", "#34406c", 3.4) + curve(
            f"M{x - wide * 0.8 + way * 20:.0f},{y + 8} Q{x:.0f},{y + 22} {x + wide * 0.5 + way * 20:.0f},{y + 11}",
            "#fff",
            3.4,
            0.85,
        )
    leaves = "".join(
        '<path d="M0,-7 Q6,0 0,8 Q-6,0 0,-7 Z"'
        f' transform="translate({80 + 66 * math.cos(math.tau * (turn + i / 7)):.0f} {50 + i * 50})'
        f' rotate({turn * 360 + i * 50:.0f})" fill="#8ce45c" stroke="#0c4c1c" stroke-width="2"/>'
        for i in range(7)
    )
    return gradients(wind=("#ffffff", "#b8c8f4", "#6c7cbc")) + rings + leaves + wild_letters(80, 118, 74, 80)


TURN = [(i / 10, f"{ZONE}/whirl_{i % 6}.png") for i in range(7)]
RISE = {"scale": [(0, 0.2, 0), (0.5, 1, 1, "backOut 1")], "frame": TURN}
WHIRLWIND = layout(
    "The whirlwind, as large as a reel.",
    sprite(
        f"{ZONE}/whirl_0.png",
        (80, 0),
        anchor=(0.5, 0),
        during={"Default Timeline": {"frame": TURN}, "wild animation": RISE},
    ),
    size=(160, 400),
    timelines=[
        timeline("Default Timeline", 0.6, next="Default Timeline"),
        timeline("wild animation", 0.6, next="Default Timeline"),
    ],
)


# ---- Kisses


def lips():
    """130 × 130."""
    return alone(
        gradients(rouge=("#ff9ab4", "#f0285c", "#8c0430"))
        + symbol(
            shape(
                "M8,62 Q26,40 48,38 Q58,38 65,46 Q72,38 82,38 Q104,40 122,62 Q98,74 65,68 Q32,74 8,62 Z",
                "url(#rouge)",
                "#4c0018",
                4,
            )
            + shape("M8,62 Q32,80 65,76 Q98,80 122,62 Q104,98 65,100 Q26,98 8,62 Z", "url(#rouge)", "#4c0018", 4)
            + curve("M30,56 Q44,46 56,48 M46,88 Q64,94 84,88", "#fff", 5, 0.7)
        )
    )


def kissed(inner):
    return [(0, 0), (0.25, inner * 1.3, "out 2"), (0.5, inner, "inOut 2"), (5.2, inner), (5.5, 0, "in 2")]


KISS = layout(
    "A kiss and what it is worth.",
    sprite("glow.png", (80, 67), scale=0, during={"kiss animation": {"scale": kissed(4.5)}}),
    sprite(
        f"{ZONE}/lips.png",
        (80, 84),
        scale=0,
        during={"kiss animation": {"scale": kissed(0.78), "rotation": [(0, -30), (0.5, 0, "backOut 2")]}},
    ),
    node(
        node(
            label("x", 30, (-34, 0), GOLD, stroke=4),
            label("0", 40, (4, 0), GOLD, stroke=4, tag=6511),
            at=(0, 30),
            tag=2,
        ),
        label("0", 26, (0, -6), CREAM, stroke=4, tag=6512),
        at=(80, 18),
        scale=0,
        tag=8,
        during={"kiss animation": {"scale": [(0, 0), (1.6, 0), (2, 1, "backOut 2"), (5.2, 1), (5.5, 0, "in 2")]}},
    ),
    size=(160, 134),
    timelines=[timeline("kiss animation", 5.5)],
)


def glass():
    """Over the reels, 200 × 100 at a quarter of the size."""
    return (
        '<path d="M22,0 H52 L26,100 H0 V84 Z M62,0 H70 L44,100 H36 Z M150,0 H196 L170,100 H124 Z" fill="#fff"'
        ' opacity="0.07"/>'
    )


def front(device):
    whirlwind = node(include(f"{ZONE}_whirlwind.ccbi", (0, 0), tag=1), visible=False, tag=1130)
    kisses = node(
        Node("ColorLayer", size=(800, 400), color=(10, 20, 50), opacity=0, position=(168, 130), tag=452),
        node(*(include(f"{ZONE}_kiss.ccbi", (-400, -400), anchor=(0.5, 0.5), tag=i + 1) for i in range(6)), tag=2),
        tag=1120,
    )
    return [whirlwind, kisses, sprite(f"{ZONE}/glass.png", (568, 330), scale=4, tag=555)]


# ---- Reels


def sparkle(part):
    """130 × 130, over symbols that land."""
    rays = "".join(
        f'<path d="{star(x, y, 13 * (1.1 - part), 3, 4)}" fill="#f0ffd0"/>'
        for x, y in around(65, 65, 18 + 40 * part, 8)
    )
    return (
        circle(
            65,
            65,
            round(20 + 40 * part, 1),
            "none",
            "#8cf0a8",
            round(14 * (1 - part) + 1, 1),
            opacity=round(1 - 0.8 * part, 2),
        )
        + rays
    )


def field():
    """What is cut out of the reels: 683 × 380 for a screen of 1138 × 633."""
    return rounded(101, 64, 481, 241, 7, "#fff")


# ---- The keys

KINDS = {
    "Gold": ("#fff6c0", "#ffd84a", "#b96a08"),
    "Ruby": ("#ffc0c8", "#f03454", "#84041c"),
    "Emerald": ("#c8ffd4", "#2cc86c", "#045c2c"),
    "Sapphire": ("#c8e8ff", "#3c9cf4", "#08408c"),
}
PLACES = [(568 + (i % 6 - 2.5) * 126, 370 - i // 6 * 170) for i in range(12)]


def key(kind):
    """130 × 130."""
    return alone(gradients(metal=KINDS[kind]) + treasures.key().replace("url(#gold)", "url(#metal)"))


def lock(pressed=False):
    """110 × 130."""
    body = ("#d8ffe8", "#3cb48c", "#0c5c4c") if not pressed else ("#3cb48c", "#0c7c64", "#043c34")
    return gradients(metal=body) + symbol(
        curve("M28,62 V42 Q28,12 55,12 Q82,12 82,42 V62", "#04241c", 19)
        + curve("M28,62 V42 Q28,12 55,12 Q82,12 82,42 V62", "#c8d4e4", 11)
        + rounded(10, 52, 90, 70, 14, "url(#metal)", "#04241c", 5)
        + circle(55, 80, 11, "#04241c")
        + shape("M50,82 H60 L64,108 H46 Z", "#04241c", "none", 0)
        + curve("M22,66 H60", "#fff", 5, 0.6)
    )


def hidden(make):
    """A child for each kind."""
    return [make(kind, color[1]) for kind, color in KINDS.items()]


KEY = layout(
    "A key that has been found. It has the pictures of all kinds.",
    node(
        node(*hidden(lambda kind, color: sprite("glow.png", (0, 0), color=color, scale=4, visible=False)), tag=1),
        node(*hidden(lambda kind, color: sprite(f"{ZONE}/key_{kind}.png", (0, 0), scale=0.9, visible=False)), tag=2),
        node(*hidden(lambda kind, color: label("", 26, (0, -64), CREAM, stroke=4, visible=False)), tag=3),
        tag=1,
        during={
            "Reveal": appear(0.5),
            "Candidate": pulse(0.7, by=1.2),
            "Victory": {
                "scale": [(0, 1), (0.3, 1.35, "backOut 2"), (0.9, 1.2)],
                "rotation": [(0, 0), (0.3, -12), (0.6, 12), (0.9, 0)],
            },
            "Defeat": {"scale": [(0, 1), (0.9, 0.55, "sineInOut")]},
        },
    ),
    size=(0, 0),
    timelines=[timeline("Reveal", 0.5), timeline("Candidate", 0.7), timeline("Victory", 1.4), timeline("Defeat", 1.4)],
)


# ---- The city's shadows

SHADOWS = emerald.girl, emerald.tin_man, emerald.scarecrow, emerald.brave_lion
STANDS = [(568 + (i - 1.5) * 170, 300) for i in range(4)]


def shadow(motif, light):
    """156 × 156."""
    tone = (
        'values="0 0 0 0 0.1  0 0 0 0 0.04  0 0 0 0 0.25  0 0 0 1 0"'
        if not light
        else 'values="0 0 0 0 0.35  0 0 0 0 0.3  0 0 0 0 0.6  0 0 0 1 0"'
    )
    return (
        f'<filter id="shade"><feColorMatrix {tone}/></filter><g transform="scale(1.2)"'
        f' filter="url(#shade)">{alone(motif())}</g>'
    ) + text(78, 104, 64, "?", "#fff", "#140428", 8)


def shadow_layout(number):
    lit = [(0, 0), (0.5, 0), (1, 255)]
    return layout(
        "Who stands in the shadow.",
        sprite("glow.png", (0, 0), scale=0, during={"Light": {"scale": [(0, 0), (0.6, 7, "out 2"), (1.2, 5)]}}),
        sprite(f"{ZONE}/shadow_{number}.png", (0, 0), during={"Light": {"opacity": [(0, 255), (0.5, 255), (1, 0)]}}),
        sprite(
            f"{ZONE}/friend_{number}.png",
            (0, 0),
            opacity=0,
            during={"Light": {"opacity": lit, "scale": [(0, 1), (0.5, 1), (0.9, 1.2, "backOut 2"), (1.2, 1.1)]}},
        ),
        size=(0, 0),
        timelines=[timeline("Light", 1.2)],
    )


MULTIPLIER = layout(
    "What a shadow holds.",
    label(
        "",
        54,
        (0, 0),
        GOLD,
        stroke=5,
        tag=1,
        scale=0,
        during={
            "Chosen": {"scale": [(0, 0), (0.5, 1.4, "backOut 2"), (1, 1.25)]},
            "Left": {"scale": [(0, 0), (0.3, 0.7)], "opacity": [(0, 170), (1, 170)]},
        },
    ),
    size=(0, 0),
    timelines=[timeline("Chosen", 1), timeline("Left", 1)],
)
WIZARD = layout(
    "The wizard.",
    sprite(
        f"{ZONE}/wizard.png",
        (0, 0),
        during={
            "Spell": {
                "rotation": [(0, 0), (0.3, -14, "out 2"), (0.7, 12, "backOut 2"), (1.2, 0)],
                "scale": [(0, 1), (0.7, 1.15), (1.2, 1)],
            }
        },
    ),
    sprite(
        f"{ZONE}/wand.png",
        (104, 20),
        anchor=(0.3, 0.3),
        during={"Spell": {"rotation": [(0, 0), (0.4, -50, "out 2"), (0.8, 60, "out 2"), (1.2, 0)]}},
    ),
    sprite("glow.png", (140, 70), scale=0, during={"Spell": {"scale": [(0, 0), (0.7, 0), (0.9, 6), (1.2, 0)]}}),
    size=(0, 0),
    timelines=[timeline("Spell", 1.2)],
)


# ---- The bonus game's pages lie in one layout


def page_node(name, *children, **more):
    return Node("Layer", *children, size=(1136, 640), name=name, **more)


SUMS = summary()
PAGES = {
    "Background": page_node(
        "Background",
        sprite(f"{ZONE}_gate.png", MIDDLE, scale=1.25),
        sprite(
            f"{ZONE}_scene.png",
            MIDDLE,
            scale=1.25,
            opacity=0,
            tag=1,
            during={"Enter": fade(0, 255, 1.2), "Summary": {"opacity": [(0, 255), (0.5, 255)]}},
        ),
    ),
    "Gameplay": page_node(
        "Gameplay",
        title("Find three equal keys!", (568, 508), size=44),
        menu(*(button(f"{ZONE}/lock", at=place) for place in PLACES), name="keys"),
        node(*(include(f"{ZONE}_key.ccbi", place, visible=False) for place in PLACES), name="found"),
        during={"Enter": {"position": [(0, 0, 0), (1.2, -1500, 0, "in 2")]}},
    ),
    "MultiplierSelection": page_node(
        "MultiplierSelection",
        title("Who stands in the shadow?", (568, 508), size=44),
        menu(*(button(f"{ZONE}/shadow_{i}", at=place) for i, place in enumerate(STANDS)), name="shadows"),
        node(*(include(f"{ZONE}_shadow_{i}.ccbi", place) for i, place in enumerate(STANDS)), visible=False, name="lit"),
        node(*(include(f"{ZONE}_multiplier.ccbi", (x, y - 108)) for x, y in STANDS), visible=False, name="multipliers"),
        include(f"{ZONE}_wizard.ccbi", (540, 92), name="wizard"),
        during={"Enter": {"position": [(0, 1500, 0), (1.2, 0, 0, "out 2")]}},
    ),
    "Welcome": page_node(  # below the locks
        "Welcome",
        plate((830, 122), (568, 68)),
        title("pick_bonus_title", (420, 100), size=36),
        label("pick_bonus_rules", 20, (420, 52), width=500),
        menu(plate_button("START", (822, 68), tag=5100), tag=1),
    ),
    "Congratulations": page_node(
        "Congratulations", *SUMS.children, during={"Summary": {"position": [(0, 0, 700), (0.5, 0, 0, "backOut 1")]}}
    ),
}
BONUS = layout(
    "The keys of the city.",
    *PAGES.values(),
    timelines=[timeline("Enter", 1.2), timeline("Summary", 0.5)],
)
KEYS, CITY = PAGES["Gameplay"], PAGES["MultiplierSelection"]
BONUS_SETTINGS = {
    "TagPaths": {
        "Pages": {name: BONUS.root.path(name) for name in PAGES},
        "KeysAnimationsNode": KEYS.path("found"),
        "KeyAnimatedSpritesNodeTagPath": "1,1",
        "KeyStaticSpritesNodeTagPath": "1,2",
        "KeyRewardLabelsNodeTagPath": "1,3",
        "WizardCCB": CITY.path("wizard"),
        "ShadowAnimationsNode": CITY.path("lit"),
        "ShadowMultipliersNode": CITY.path("multipliers"),
        "ShadowMultiplierLabelTagPath": "1",
    },
    "WelcomePage": {"startButtonTagPath": "1,5100"},
    "GameplayPage": {"gameplayItemsMenuTagPath": KEYS.path("keys")},
    "MultiplierSelectionPage": {"multiplierItemsMenuTagPath": CITY.path("shadows")},
    "CongratulationPage": SUMMARY_TAGS,
    "Timelines": {
        "StageSwitchingTimelineName": "Enter",
        "StageSummaryTimelineName": "Summary",
        "KeyRevealingTimelineName": "Reveal",
        "KeyCandidateTimelineName": "Candidate",
        "KeyVictoryTimelineName": "Victory",
        "KeyDefeatTimelineName": "Defeat",
        "WizardAnimationTimeline": "Spell",
        "ShadowAnimationTimeline": "Light",
        "MultiplierSelectedTimelineName": "Chosen",
        "MultiplierUnselectedTimelineName": "Left",
    },
    "Formats": {"MultiplierLabelFormat": "x%s"},
    "AnimationParameters": {"ShadowCastingDelay": 0.8, "CongratsWinIncreaseDuration": 1.5},
    "LocalizationKeys": formula_keys(f"{ZONE}_formula_%s"),
    "Audio": {
        "bonus background sound mp3": "Music/bonus_game.ogg",
        "bonus sound welcome page popup": "Gift_Free_Rounds.wav",
        "bonus sound congratulation page popup": "Gift_Level_Up.wav",
        "Sound_KeyCountFormat": f"{ZONE}_key_%d.wav",
        "Sound_KeyRevealing": "DB_sparkle_animation.wav",
        "Sound_StageTransition": "SB_enter.wav",
        "Sound_MagicPick": "SB_flying_multiplier_moves.wav",
        "Sound_Multiplier": "SB_electric.wav",
    },
}
FORMULAS = {
    "Normal": "Bet per line x key x multiplier",
    "Scatter": "Bet per line x key x multiplier x free spins' multiplier",
    "Bonus": "Bet per line x key x multiplier x bonus multiplier",
    "ScatterBonus": "Bet per line x key x multiplier x free spins' and bonus multiplier",
}
STEPS = [
    {
        "Decision": "Groups",
        "Options": [
            {"Name": name, "RewardType": "Multiplier", "RewardValue": value}
            for name, value in zip(KINDS, (100, 60, 40, 20))
        ],
    },
    {
        "Decision": "Pick",
        "Multiplies": "Product",
        "Options": [
            option(40 + value, "BonusMultiplier", value, 6 - value, name=f"Times{value}") for value in (2, 3, 4, 5)
        ],
    },
]


def gate(game=None):
    """Of the city."""
    doors = (
        shape("M368,640 V250 Q368,70 568,70 Q768,70 768,250 V640 Z", "url(#leaf)", "#04241c", 10)
        + curve("M568,74 V640", "#04241c", 8)
        + curve("M392,640 V252 Q396,96 568,94 Q740,96 744,252 V640", "#ffd84a", 6)
    )
    studs = "".join(
        circle(x, y, 9, "url(#gold)", "#5d2a04", 3) for x in (430, 510, 626, 706) for y in range(220, 640, 90)
    )
    stones = "".join(
        rounded(x + (y // 64 % 2) * 52 - 52, y, 100, 60, 6, "url(#stone)", "#04402c", 3)
        for y in range(0, 640, 64)
        for x in range(0, 1220, 104)
    )
    return (
        gradients(stone=("#8ce4b0", "#3ca87c", "#1c7c5c"), leaf=("#2cc88c", "#0c8c64", "#044c3c"))
        + '<rect width="1136" height="640" fill="#1c7c5c"/>'
        + stones
        + doors
        + studs
        + "".join(scenery.column(x, 640, 640, 70, ("#f4fff0", "#a8e8b8", "#3c9c6c"), "#04301c") for x in (318, 818))
        + '<rect width="1136" height="640" fill="#02201c" opacity="0.35"/>'
    )


PICTURES = {f"{ZONE}/whirl_{step}.png": (160, 400, lambda step=step: whirl(step / 6)) for step in range(6)} | {
    f"{ZONE}/lips.png": (130, 130, lips),
    f"{ZONE}/glass.png": (200, 100, glass),
    f"{ZONE}/game_field_mask.png": (683, 380, field),
}
PICTURES |= repeated(
    f"{ZONE}/iconStopping/%04d.png", 0, 15, [(130, 130, lambda step=step: sparkle(step / 5)) for step in range(6)]
)
PICTURES |= {f"{ZONE}/key_{kind}.png": (130, 130, lambda kind=kind: key(kind)) for kind in KINDS} | {
    f"{ZONE}/lock.png": (110, 130, lock),
    f"{ZONE}/lock_pressed.png": (110, 130, lambda: lock(True)),
}
for _i, _motif in enumerate(SHADOWS):
    PICTURES |= {
        f"{ZONE}/shadow_{_i}.png": (156, 156, lambda motif=_motif: shadow(motif, False)),
        f"{ZONE}/shadow_{_i}_pressed.png": (156, 156, lambda motif=_motif: shadow(motif, True)),
        f"{ZONE}/friend_{_i}.png": (156, 156, lambda motif=_motif: scaled(1.2, alone(motif()))),
    }
PICTURES |= {
    f"{ZONE}/wizard.png": (156, 156, lambda: scaled(1.2, people.wizard())),
    f"{ZONE}/wand.png": (130, 130, treasures.wand),
}
FILES = {
    "whirlwind.ccbi": WHIRLWIND,
    "kiss.ccbi": KISS,
    "key.ccbi": KEY,
    "multiplier.ccbi": MULTIPLIER,
    "wizard.ccbi": WIZARD,
    "bonus.ccbi": BONUS,
} | {f"shadow_{i}.ccbi": shadow_layout(i) for i in range(4)}

RULES = pay_rules("Good Witch", "Girl", "Wizard", "Witch", "Monkey")

GAME = Game(
    "VidIdadevErAv2",
    "Emerald City",
    COLORS,
    [emerald.good_witch, emerald.girl, people.wizard, people.witch, emerald.winged_monkey],
    wild=emerald.twister,
    scatter=travel.air_balloon,
    bonus=treasures.key,
    icon=emerald.good_witch,
    scene=emerald.streets,
    backgrounds={"gate": gate},
    files=FILES,
    pictures=PICTURES,
    machine=Machine(draws_lines=True, reel_tags=(111, 222), front=front),
    settings={
        "Game": {
            "RoundPreCompletionActions": ["AnimateKiss"],
            "WinningLineWinValueFontName": "Fonts/LeagueSpartan-ExtraBold.otf",
            "Line": drawn_lines(),
            "SlotMachine": {
                "KissAnimationDuration": 5.6,
                "kissWidthMultiplier": 1.3,
                "kissHeightMultiplier": 1.1,
                "WinValueIconFontSize": 34.0,
                "WinValueIconStrokeSize": 3.0,
                "ShouldRemoveSpecialWinningLines": True,
            },
            "Audio": {
                "KissSound": "DB_sparkle_animation.wav",
                "WildTornadoSound": "slots_wheel.wav",
                "ReelLoopSoundVolume": 0.3,
            },
        },
        "Bonus": BONUS_SETTINGS,
    },
    sounds={
        f"{ZONE}_key_{count}.wav": sound
        for count, sound in ((1, "coins.wav"), (2, "SB_collect.wav"), (3, "DB_winning_line.wav"))
    },
    texts={f"{ZONE}_formula_{kind}": words for kind, words in FORMULAS.items()}
    | {
        "pick_bonus_title": "The city's keys",
        "pick_bonus_rules": (
            "Open the locks until you have three equal keys. What they are worth is multiplied in the city."
        ),
    },
    bonus_steps=STEPS,
    weights={"WildCard": 0.6, "Scatter": 2.2},
    server={
        "Symbols": called(RULES),
        "Features": {
            "Whirlwind": {"Kind": "WildReels", "In": "FreeRounds", "ByRoundsLeft": True},
            "Kisses": {"Pair": ["Icon8", "Icon9"], "Multipliers": {"1": 50, "2": 30, "5": 15, "10": 5}},
        },
    },
    rules=(
        (
            "WildCard",
            (
                "Stands for every symbol but those on their signs. In free spins it is a whirlwind that covers a reel,"
                " and goes on to the left."
            ),
        ),
        ("Icon9", "On the right side of the girl she kisses her. That is worth up to ten bets."),
        ("Scatter", "Three balloons bring eight free spins, and all wins are doubled."),
        ("Bonus", "Three keys lead to the city's gate."),
    ),
)
