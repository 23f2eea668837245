"""Tiger Temple: its doors open on two more reels for free spins. In the bonus game the symbols turn to stone masks."""

from bonus_stages import formula_keys
from draw import at, rounded, shape, star, symbol
from game_files import BELL, CHEER, Machine, make_lines, middle_of, option
from layouts import (
    CREAM,
    GOLD,
    MIDDLE,
    TITLE,
    button,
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
from motifs import animals, circle, curve, ellipse, people, scenery, sunbeams
from sheets import alone, gradients
from slot_kit import LETTERS, Game, letter

ZONE, PREFIX = "zaduruzeduvev", "DazivArede"
COLORS = "#ffe08a", "#c8741c", "#3c1c0c"
INK = "#24140c"
STONE, GOLDEN = ("#e4dcc4", "#a89c80", "#645c48"), ("#fffbc0", "#ffc81c", "#b8640a")


# ---- Symbols, each in a box of 130 × 130


def face(block, eyes, edge=INK):
    """A tiger's, cut into a block."""
    half = (
        shape("M65,52 Q48,40 34,46 Q32,60 50,62 Q60,62 65,58 Z", "#2c2418", edge, 3.4)
        + circle(47, 53, 6.4, eyes, edge, 2.4)
        + curve("M22,34 L40,38 M18,50 L30,52 M20,68 L34,66 M24,84 L38,78", edge, 5, 0.75)
        + curve("M14,20 Q10,8 24,10 L40,20", edge, 4)
    )
    return gradients(block=block) + symbol(
        rounded(7, 7, 116, 116, 20, "url(#block)", edge, 5)
        + rounded(14, 14, 102, 102, 14, "none", "#fff", 3)
        + half
        + f'<g transform="translate(130 0) scale(-1 1)">{half}</g>'
        + shape("M52,70 H78 L65,82 Z", edge, edge, 3)
        + shape("M38,88 Q65,98 92,88 L88,108 Q65,116 42,108 Z", "#2c2418", edge, 4)
        + shape("M44,91 L52,93 L49,104 Z M86,91 L78,93 L81,104 Z M58,95 H72 L70,101 H60 Z", "#fff8e0", edge, 2)
        + curve("M58,22 Q65,30 72,22 M65,18 V38", edge, 5, 0.75)
    )


def mask():
    return face(STONE, "#6cd84a")


def idol():
    return face(GOLDEN, "#f0203c", "#5d2a04")


def big(draw, step=0):
    """160 × 160: fills several cells."""
    beams = sunbeams(80, 80, 112, 12, turn=step / 4, opacity=0.45, digits=1)
    return beams + at(80, 80, 1.08 + 0.05 * step, draw())


def velvet():
    """Behind them: 250 × 150."""
    return (
        gradients(deep=("#e09a2c", "#a8541c", "#5c240c"))
        + '<rect width="250" height="150" fill="url(#deep)"/>'
        + "".join(
            f'<path d="{star(x, y, 14, 5, 4)}" fill="#ffe8a0" opacity="0.3"/>'
            for x in range(15, 250, 44)
            for y in range(15, 150, 40)
        )
    )


# ---- Scenes of 1136 × 640, of which a phone shows the middle


def torch(x, y, size=1.0):
    return (
        f'<g transform="translate({x} {y}) scale({size})">'
        + circle(0, -30, 70, "url(#glow)")
        + shape("M-22,0 H22 L10,70 H-10 Z", "#8c5424", INK, 5)
        + shape(
            "M-24,-4 Q-34,-40 -8,-64 Q-6,-48 4,-46 Q4,-72 -2,-86 Q34,-62 28,-22 Q28,-10 22,-4 Z",
            "#ff8a1c",
            "#a82c04",
            4,
        )
        + shape("M-10,-4 Q-14,-26 2,-40 Q16,-26 12,-4 Z", "#ffe27a")
        + rounded(-28, -6, 56, 14, 5, "url(#gold)", "#6b3300", 4)
        + "</g>"
    )


def pillar(x, base=560):
    blocks = "".join(rounded(x - 40, y, 80, 58, 6, "url(#block)", INK, 4.6) for y in range(base - 400, base - 50, 58))
    return (
        gradients(block=STONE)
        + blocks
        + rounded(x - 54, base - 430, 108, 34, 6, "url(#block)", INK, 5)
        + rounded(x - 54, base - 56, 108, 56, 6, "url(#block)", INK, 5)
        + curve(f"M{x - 30},{base - 380} q24,60 -4,120 q-20,50 10,110", "#3c9c34", 9)
        + "".join(
            ellipse(
                x - 26 + 12 * (i % 2), base - 360 + i * 34, 13, 7, "#5cc04c", "#14501c", 2.6, turn=40 - 80 * (i % 2)
            )
            for i in range(8)
        )
    )


def jungle(game):
    return (
        alone(scenery.jungle())
        + '<g transform="translate(113.6 64) scale(0.8)">'
        + alone(pillar(60) + pillar(1076))
        + at(60, 470, 0.62, mask())
        + at(1076, 470, 0.62, mask())
        + torch(150, 470)
        + torch(986, 470)
        + "</g>"
    )


def hall(game=None):
    """Inside."""
    bricks = " ".join(
        f"M{(row % 2) * 60 + x - 60},{row * 52} h106 M{(row % 2) * 60 + x - 60},{row * 52} v46"
        for row in range(11)
        for x in range(0, 1260, 120)
    )
    return (
        gradients(wall=("#6c5c48", "#40342c", "#241a18"), floor=("#8c7c60", "#4c4034"))
        + '<rect width="1136" height="640" fill="url(#wall)"/>'
        + curve(bricks, "#ffe8c0", 3, 0.14)
        + '<rect y="500" width="1136" height="140" fill="url(#floor)"/>'
        + curve("M0,500 H1136", INK, 7)
        + '<g transform="translate(113.6 64) scale(0.8)">'
        + alone(pillar(110, 590) + pillar(1026, 590))
        + torch(250, 330, 1.1)
        + torch(886, 330, 1.1)
        + "</g>"
    )


# ---- The machine: nine cells between two doors, or five reels

BOXES = {"phone": (184, 130, 768, 396), "tablet": (140, 160, 744, 450)}
NARROW, WIDE = make_lines(3, 3, 8), make_lines(5, 3, 24)


def door():
    """154 × 396."""
    rim = (
        rounded(4, 4, 146, 388, 6, "url(#block)", INK, 6)
        + rounded(16, 16, 122, 364, 6, "none", "#3c3020", 4)
        + rounded(20, 20, 114, 356, 4, "none", "#fff", 2)
    )
    signs = "".join(
        curve(f"M40,{y} h74 M40,{y + 12} h20 v14 h14 v-14 h20 v14 h14 v-14 h6", "#3c3020", 5, 0.7) for y in (40, 330)
    )
    return (
        gradients(block=STONE)
        + rim
        + signs
        + at(77, 198, 0.9, idol())
        + "".join(circle(77, y, 15, "none", "#6b3300", 9) + circle(77, y, 15, "none", "#ffc83a", 5) for y in (112, 284))
    )


def doors(device):
    """They fold open to the sides."""
    width, height = BOXES[device][2:]
    size = (width / 5 / 154, height / 396)
    moves = {
        "Open": {"scale": [(0, *size), (1, 0.04, size[1], "inOut 2")]},
        "Close": {"scale": [(0, 0.04, size[1]), (0.8, *size, "bounceOut")]},
    }
    return layout(
        "The temple's doors.",
        sprite(f"{ZONE}/door.png", (0, 0), anchor=(0, 0), scale=size, during=moves),
        sprite(f"{ZONE}/door.png", (width, 0), anchor=(1, 0), scale=size, during=moves),
        size=(width, height),
        timelines=[timeline("Open", 1), timeline("Close", 0.8)],
    )


def front(device):
    x, y = middle_of(BOXES[device])
    side, scale = {"phone": (494, 1), "tablet": (462, 0.84)}[device]
    counters = [
        node(
            sprite(f"{ZONE}/tablet.png", (0, 0)),
            label(None, 46, (0, 12), GOLD, stroke=4, tag=1),
            label("LINES", 18, (0, -24), CREAM),
            at=(x + sign * side, y + 60),
            scale=scale,
            tag=tag,
        )
        for sign, tag in ((-1, 31), (1, 32))
    ]
    return [
        include(f"{ZONE}_doors_{device}.ccbi", BOXES[device][:2], tag=30),
        *counters,
        include(f"{ZONE}_message.ccbi", (x, y), tag=33, z=5),
    ]


MESSAGE = layout(
    "The tiger speaks.",
    node(
        plate((660, 150), (0, -30)),
        sprite(f"{ZONE}/{PREFIX}Scatter.png", (0, 96), scale=1.3),
        label("", 42, (0, -26), GOLD, font=TITLE, width=600, stroke=4, tag=1),
        at=(0, 0),
        scale=0,
        tag=1,
        during={"Show Scatter Message": {"scale": [(0, 0), (0.4, 1, "backOut 2"), (2.3, 1), (2.6, 0, "sineIn")]}},
    ),
    size=(0, 0),
    timelines=[timeline("Show Scatter Message", 2.6)],
)

# ---- The bonus game

GRID, CORNER = (750, 390), (193, 100)
PLACES = [(CORNER[0] + 150 * (column + 1.5), CORNER[1] + 130 * (2.5 - row)) for row in range(3) for column in range(3)]
SLAB = 0.93
MASK = layout(
    "A mask comes over a symbol, and breaks.",
    sprite(
        f"{ZONE}/mask.png",
        (0, 0),
        visible=False,
        scale=SLAB,
        during={
            "Mask Timeline": {"visible": [(0, True)], "scale": [(0, 0, SLAB), (0.35, SLAB, SLAB, "backOut 1.6")]},
            "Break": {
                "visible": [(0, True)],
                "scale": [(0, SLAB), (0.12, 1.1), (0.35, 0, "sineIn")],
                "rotation": [(0, 0), (0.35, 50)],
            },
            "Fade": {"visible": [(0, True)], "opacity": [(0, 255), (0.4, 90)]},
        },
    ),
    sprite(
        "glow.png",
        (0, 0),
        scale=0,
        during={
            "Break": {"scale": [(0, 0), (0.2, 2.2), (0.6, 0)]},
            "Mask Timeline": {"scale": [(0, 0), (0.15, 1.6), (0.4, 0)]},
        },
    ),
    size=(0, 0),
    timelines=[timeline("Mask Timeline", 0.45), timeline("Break", 0.6), timeline("Fade", 0.4)],
)
REWARD = layout(
    "What was behind it.",
    label(
        None,
        36,
        (0, 0),
        GOLD,
        tag=1,
        stroke=5,
        scale=0,
        during={
            "Show": {"scale": [(0, 0), (0.2, 0), (0.5, 1.25, "backOut 2"), (0.8, 1)]},
            "Miss": {"scale": [(0, 0), (0.3, 0.75)], "opacity": [(0, 170)]},
        },
    ),
    size=(0, 0),
    timelines=[timeline("Show", 0.9), timeline("Miss", 1.8)],
)
STAGE = layout(
    "Nine masks.",
    node(*(include(f"{ZONE}_bonus_mask.ccbi", place) for place in PLACES), tag=3),
    menu(*(button(f"{ZONE}/mask", place, scale=SLAB) for place in PLACES), tag=1),
    node(*(include(f"{ZONE}_bonus_reward.ccbi", place) for place in PLACES), tag=2),
)
HUD = layout(
    "Picks, win and multiplier.",
    *(
        part
        for x, words, tag in ((300, "PICKS", 1), (568, "WIN", 2), (836, "TIMES", 3))
        for part in (
            plate((240, 50), (x, 52)),
            label(words, 19, (x - 66, 52), "#dcc8ff"),
            label(None, 29, (x + 42, 52), CREAM, tag=tag),
        )
    ),
)
CONTROLLER = layout(
    "Inside the temple.",
    sprite(f"{ZONE}_hall.png", MIDDLE, scale=1.25),
    node(at=CORNER, size=GRID, tag=20),
    *(page(tag=tag) for tag in (11, 14, 15, 16)),
)
PRIZES = [("Multiplier", value) for value in (10, 15, 20, 25, 30, 40, 60)] + [
    ("BonusMultiplier", 1),
    ("BonusMultiplier", 2),
]
STEPS = [
    {
        "Decision": "Pick",
        "Options": [option(1, "Selection", 4, 1, name="Picks")],
    },
    {
        "Decision": "Shells",
        "Options": [option(number, kind, value) for number, (kind, value) in enumerate(PRIZES, 2)],
    },
]

# ---- The game

RUMBLE = "slots_reels.wav"
OWN = {
    "Icon9": people.explorer,
    "Icon8": animals.elephant,
    "Icon7": animals.cobra,
    "Icon6": animals.parrot,
    "Icon5": animals.monkey,
}
PAYS = {
    "Icon9": (2.4, [480, 600, 900]),
    "Icon8": (3.2, [230, 300, 500]),
    "Icon7": (5, [85, 120, 250]),
    "Icon6": (7, [36, 60, 140]),
    "Icon5": (9, [16, 30, 80]),
    "Icon4": (10, [10, 20, 50]),
    "Icon3": (10, [8, 16, 40]),
    "Icon2": (11, [5, 12, 30]),
    "Icon1": (11, [5, 12, 30]),
}
FILM = (0, 1, 2, 1) * 4
LARGE = {
    f"joined/{name}_{step}": (160, 160, lambda draw=draw, step=step: big(draw, step))
    for name, draw in (OWN | {"WildCard": idol, "Scatter": animals.tiger}).items()
    for step in range(3)
}
LARGE |= {
    f"joined/Icon{place}_0": (160, 160, lambda sign=sign, stops=stops: big(lambda: letter(sign, *stops)))
    for place, (sign, stops) in enumerate(LETTERS[1:], 1)
}
LARGE |= {
    f"joined/{PREFIX}{name}_{frame:02}": (
        f"{ZONE}/joined/{name}_{step if name in OWN or name in ('WildCard', 'Scatter') else 0}.png"
    )
    for name in (*PAYS, "WildCard", "Scatter")
    for frame, step in enumerate(FILM, 1)
}
WORTHS = {f"{ZONE}_{name}.wav": "slots_win.wav" for name in (*PAYS, "WildCard")} | {
    f"{ZONE}_{worth}_{i}.wav": sound
    for worth, sounds in (("high", ("MoneyFlare.wav", "QZ_congrats.wav")), ("low", ("coins.wav", "SB_collect.wav")))
    for i, sound in enumerate(sounds)
}

GAME = Game(
    PREFIX,
    "Tiger Temple",
    COLORS,
    list(OWN.values()),
    wild=idol,
    scatter=animals.tiger,
    bonus=mask,
    icon=animals.tiger,
    scene=jungle,
    backgrounds={"hall": hall},
    room={"phone": (1108, 640)},
    machine=Machine(
        5,
        3,
        lines=WIDE,
        box=BOXES["phone"],
        tablet=BOXES["tablet"],
        windows=[(0, 0, *BOXES["phone"][2:])],
        draws_lines=True,
        front=front,
        info_at={"phone": (568, 112), "tablet": (512, 132)},
    ),
    settings={
        "Game": {
            "Line coordinates (narrow)": [[(reel + 1, 2 - row) for reel, row in enumerate(line)] for line in NARROW],
            "RoundPreCompletionActions": ["AnimateJoinedSymbols", "RemoveJoinedSymbols"],
            "TagPaths": {"BackgroundNode": "30"},
            "Timelines": {"ShowScatterBackgroundTimeline": "Open", "HideScatterBackgroundTimeline": "Close"},
            "ControlBar": {
                "LinesCounter": {
                    "LinesCountLabel_L": "31,1",
                    "LinesCountLabel_R": "32,1",
                    "LinesCounterAnimationDuration": 1.0,
                    "Sound_LinesCounter": RUMBLE,
                }
            },
            "Popup": {
                "ScatterWelcome": {"ReelsExpandingDuration": 1.2},
                "ScatterTrigger": {
                    "ScatterTriggerCCB": "33",
                    "ScatterLabel": "1,1",
                    "Audio": {"Sound_ScatterWelcome": CHEER, "Sound_ScatterInScatter": CHEER},
                },
            },
            "StackedIconsFeature": {
                "JoinedIconsAllowedSquares": "5x3&4x3&3x3&5x2&4x2&3x2&2x3&2x2",
                "JoinedIconAppearingDuration": 0.35,
                "JoinedIconsFramePathFormat": f"{ZONE}/joined/{{iconName}}_%02d.png",
                "JoinedIconsFrameCount": len(FILM),
                "JoinedIconsFrameRate": 10,
                "JoinedIconsBackgroundPath": f"{ZONE}/joined/background.png",
                "Sound_JoinedIconsSmall": "slots_win.wav",
                "Sound_JoinedIconsMedium": "MoneyFlare.wav",
                "Sound_JoinedIconsLarge": "Gift_Level_Up.wav",
                "Sound_JoinedIcons_Bonus": BELL,
                "Sound_JoinedIcons_Tiger": CHEER,
            },
            "SlotMachine": {
                "HighIconPayRules": list(OWN),
                "ReelStoppingGapInNonStoppingMode": 0.3,
                "IterationsToAnimateAllLines": ["0"],
                "IterationsToShowIconsWhileAnimatingAllLines": ["0"],
                "ShouldUseFramesForAllLines": True,
            },
            "Audio": {
                "sound for icon win": f"{ZONE}_%s.wav",
                "sound for high icon win": f"{ZONE}_high_%d.wav",
                "sound for low icon win": f"{ZONE}_low_%d.wav",
            },
        },
        "Bonus": {
            "CCBFileNamesForLayers": {
                "TransitionController": f"{ZONE}_bonus.ccbi",
                "PermanentHUD": f"{ZONE}_bonus_hud.ccbi",
                "WelcomePopup": f"{ZONE}_bonus_welcome.ccbi",
                "CongratulationsPopup": f"{ZONE}_bonus_summary.ccbi",
                "Stages": f"{ZONE}_bonus_stage.ccbi",
            },
            "TagPathsForLayerContainers": {
                "Stages": "11",
                "PermanentHUD": "14",
                "WelcomePopup": "15",
                "CongratulationsPopup": "16",
            },
            "TagPathsForMenusInLayers": {"WelcomePopup": "1", "CongratulationsPopup": "1", "Stages": "1"},
            "TagPathsForRewardsContainersInLayers": {"Stages": "2"},
            "TagPathsForRewardAnimationsInLayers": {"Stages": "3"},
            "BackgroundSoundsForLayers": {"WelcomePopup": "Music/bonus_game.ogg", "Stages": "Music/bonus_game.ogg"},
            "AppearanceSoundsForLayers": {"WelcomePopup": CHEER, "CongratulationsPopup": "Gift_Level_Up.wav"},
            "TimelineNamesForSelectedRewardTypes": dict.fromkeys(("Multiplier", "BonusMultiplier"), "Show"),
            "TimelineNamesForUnselectedRewardTypes": dict.fromkeys(("Multiplier", "BonusMultiplier"), "Miss"),
            "TimelineNamesForSelectedAnimationTypes": dict.fromkeys(("Multiplier", "BonusMultiplier"), "Break"),
            "TimelineNamesForUnselectedAnimationTypes": dict.fromkeys(("Multiplier", "BonusMultiplier"), "Fade"),
            "SelectionSoundsForLotteryRewardTypes": {"Multiplier": "coins.wav", "BonusMultiplier": BELL},
            "RewardFormatsForLotteryRewardTypes": {
                "Multiplier": "%s",
                "BonusMultiplier": "+%d TIMES",
                "Selection": "+%d",
            },
            "UnselectedItemsSoundName": "SB_tick.wav",
            "TagPaths": {"IconsContainer": "20", "AccumulatedMultiplierLabel": "14,3"},
            "SlotMachineSize": GRID,
            "IconSize": (116, 116),
            "TransformationInterval": 0.18,
            "TransformationTimelineNameFormat": "Mask Timeline",
            "WinLabelTagPath": "2",
            "LivesLabelTagPath": "1",
            "RewardLabelTagPath": "1",
            "CongratsWinLabelTagPath": "5201",
            "CongratsWinCalcValsLabelTagPath": "5202",
            "CongratsWinCalcDescLabelTagPath": "5203",
            "CongratsPopupWinCountingDuration": 1,
            "CongratsPopupDisplayDelay": 1,
            "MaxStagesNumber": 1,
            "StageIndicesForBonusSteps": ["0", "0"],
            "LocalizationKeys": formula_keys(f"{ZONE}_bonus_formula"),
        },
    },
    weights={"WildCard": 2.2},
    server={
        "Reels": 3,
        "Rows": 3,
        "Lines": NARROW,
        "Symbols": {name: {"Weight": weight, "Pays": [0, 0, *pays]} for name, (weight, pays) in PAYS.items()}
        | {"WildCard": {"Weight": 3, "Needed": 3}},
        "InFreeRounds": {
            "Reels": 5,
            "Lines": WIDE,
            "Features": {"JoinedSymbols": {"Symbols": ["Icon5", "Icon6"], "Reels": [3, 4], "Rows": 2, "Chance": 0.03}},
        },
        "Features": {
            "EpicWin": {"Symbol": "Icon9", "Count": 3},
            "MegaWin": {"Symbol": "Icon8", "Count": 3},
            "BigWin": {"Symbol": "Icon7", "Count": 3},
            "Win": {"Symbol": "Icon5", "Count": 3},
        },
    },
    bonus_steps=STEPS,
    files={
        "doors_phone.ccbi": doors("phone"),
        "doors_tablet.ccbi": doors("tablet"),
        "message.ccbi": MESSAGE,
        "bonus.ccbi": CONTROLLER,
        "bonus_hud.ccbi": HUD,
        "bonus_stage.ccbi": STAGE,
        "bonus_mask.ccbi": MASK,
        "bonus_reward.ccbi": REWARD,
        "bonus_welcome.ccbi": layout("The masks wait.", *welcome().children),
        "bonus_summary.ccbi": layout("What was behind the masks.", *summary().children),
    },
    pictures={
        f"{ZONE}/{name}.png": picture
        for name, picture in (
            LARGE
            | {
                "door": (154, 396, door),
                "tablet": (
                    120,
                    104,
                    lambda: gradients(block=STONE)
                    + symbol(
                        rounded(6, 6, 108, 92, 12, "url(#block)", INK, 5)
                        + rounded(14, 14, 92, 76, 8, "#3c2c20", INK, 4)
                    ),
                ),
                "mask": (130, 130, mask),
                "mask_pressed": (130, 130, lambda: f'<g transform="translate(4 5) scale(0.94)">{alone(mask())}</g>'),
                "joined/background": (250, 150, velvet),
            }
        ).items()
    },
    sounds=WORTHS,
    texts={
        "pick_bonus_title": "The tiger's masks",
        "pick_bonus_rules": "Your symbols turn to stone. Break four masks: some multiply all that you find.",
        f"{ZONE}_bonus_formula": "Your finds, multiplied",
        f"{ZONE}_ScatterWelcome_Message": "The temple opens for %d free spins!",
        f"{ZONE}_ScatterInScatter_Message": "%d more free spins!",
    },
    rules=(
        (
            "WildCard",
            "The golden idol stands for every symbol but those on their signs. Eight lines run over the nine cells.",
        ),
        (
            "Scatter",
            (
                "Three tigers anywhere open the doors for eight free spins on five reels, with 24 lines. All wins are"
                " doubled, and equal symbols join."
            ),
        ),
        ("Bonus", "Three masks anywhere let you into the temple."),
    ),
)
