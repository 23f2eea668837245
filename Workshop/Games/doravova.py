"""Crystal Sledge: wild cards explode and break the ice around them. The player picks his free spins, and the bonus game
is a ride between crystals."""
import math

from bonus_stages import formula_keys
from draw import shape, symbol
from game_files import Machine, option
from layouts import (
    CREAM,
    GOLD,
    MIDDLE,
    Node,
    button,
    fade,
    include,
    label,
    layout,
    menu,
    node,
    plate,
    pulse,
    sprite,
    summary,
    timeline,
    title,
)
from motifs import animals, circle, curve, ellipse, north, on_circle, people, scaled, shine
from motifs.scenery import hills, mountains, sky, tree
from scatter_cards import ScatterCards
from sheets import alone, gradients
from slot_kit import Game, called, drawn_lines, pay_rules

ZONE, INK = "doravova", "#0c1c44"
COLORS = "#c8f4ff", "#3c8cdc", "#0c2460"


# ---- Symbols


def snow_queen():
    return people.person(
        hair="long",
        color="white",
        eyes="#3aa8f0",
        wears="dress",
        cloth=("#e8fbff", "#7ac8f4", "#2c6cc0"),
        edge=INK,
        hat="crown",
        necklace="blue",
        lids="proud",
        turn=0.5,
    )


def sledge(x=0, y=0, scale=1):
    wood = shape(
        "M12,62 Q8,30 34,34 Q44,50 66,52 H104 Q112,52 114,66 L108,88 H26 Q14,84 12,62 Z", "url(#wood)", INK, 4.4
    ) + curve("M30,66 H104", "#ffe0a8", 5, 0.7)
    return alone(
        gradients(wood=("#ff9a6a", "#d83c2c", "#7a1018"))
        + symbol(
            curve("M34,88 V104 M92,88 V104", INK, 12)
            + curve("M34,88 V104 M92,88 V104", "#ffd84a", 5)
            + curve("M14,104 H104 Q124,104 122,86", INK, 13)
            + curve("M14,104 H104 Q124,104 122,86", "#ffd84a", 6)
            + "".join(
                f'<g transform="translate({left} {top}) rotate({turn} 20 20) scale({size})">{gem(color)}</g>'
                for left, top, turn, size, color in (
                    (34, 14, -14, 0.36, ("#ffe4f4", "#ff7ac0", "#b02c7c")),
                    (70, 16, 16, 0.34, ("#e4ffd8", "#7ad86a", "#2c8c3c")),
                    (49, 2, 2, 0.44, ("#f0fbff", "#7ad0ff", "#1c6cd0")),
                )
            )
            + wood
        )
    )


def gem(color=("#f0fbff", "#7ad0ff", "#1c6cd0"), edge=INK):
    return alone(
        gradients(gem=color)
        + symbol(
            shape("M65,4 L104,34 L112,84 L65,126 L18,84 L26,34 Z", "url(#gem)", edge, 4.6)
            + '<path d="M65,4 L84,42 L104,34 Z M18,84 L48,80 L65,126 Z" fill="#fff" opacity="0.45"/>'
            '<path d="M65,4 L46,42 L26,34 Z M112,84 L82,80 L65,126 Z" fill="#000" opacity="0.12"/>'
            + curve(
                "M46,42 H84 L82,80 H48 Z M26,34 L46,42 M104,34 L84,42 M18,84 L48,80 M112,84 L82,80", "#fff", 2.6, 0.7
            )
            + shine(50, 26, 9, 5)
        )
    )


def ice(part):
    """130 × 130: it breaks."""
    body = circle(65, 65, 60, "url(#glow)", opacity=round(1 - part, 2))
    for i in range(9):
        turn, far = math.tau * i / 9 + 0.3, 14 + 46 * part
        x, y = 65 + far * math.cos(turn), 65 + far * math.sin(turn)
        body += (
            '<path d="M0,-16 L11,4 L-2,15 L-12,2 Z"'
            f' transform="translate({x:.1f} {y:.1f}) rotate({i * 47 + 160 * part:.0f}) scale({1.25 - 0.7 * part:.2f})"'
            f' fill="#d8f6ff" stroke="#3c8cdc" stroke-width="2.6" opacity="{min(1, 2.2 * (1 - part)):.2f}"/>'
        )
    return body


# ---- The ride


def snowfield(game=None):
    pines = "".join(
        alone(tree(x, y, h, "pine", "snow"))
        for x, y, h in ((40, 440, 170), (130, 420, 120), (1010, 420, 120), (1100, 440, 180))
    )
    return (
        sky("night", (250, 100))
        + mountains(350, ("#a4b8ec", "#4c64b0", "#28387c"))
        + hills(350, ("#e8f4ff", "#9cc0ec"), 1, 10)
        + pines
        + hills(420, ("#ffffff", "#b8d8f8"), 2, 8)
        + curve("M540,410 L300,640 M596,410 L836,640", "#84acdc", 9, 0.6)
    )


def rider():
    """400 × 460, from behind: a traveller in furs holds the reins, which lead to her dogs."""
    reins = "".join(
        curve(
            (
                f"M{200 + side * 52},236 Q{200 + side * near * 0.7:.0f},{(236 + top) / 2 + 26:.0f}"
                f" {200 + side * near},{top}"
            ),
            INK,
            7,
        )
        + curve(
            (
                f"M{200 + side * 52},236 Q{200 + side * near * 0.7:.0f},{(236 + top) / 2 + 26:.0f}"
                f" {200 + side * near},{top}"
            ),
            "#d8763c",
            3.4,
        )
        for side in (-1, 1)
        for near, top in ((118, 66), (68, -22))
    )
    runners = "".join(
        curve(f"M{200 + side * 74},322 Q{200 + side * 86},360 {200 + side * 108},378", INK, 17)
        + curve(f"M{200 + side * 74},322 Q{200 + side * 86},360 {200 + side * 108},378", "#ffd84a", 9)
        for side in (-1, 1)
    )
    arms = "".join(
        curve(f"M{200 + side * 44},208 Q{200 + side * 84},222 {200 + side * 60},244", INK, 36)
        + curve(f"M{200 + side * 44},208 Q{200 + side * 84},222 {200 + side * 60},244", "#d83c4c", 27)
        + circle(200 + side * 57, 246, 14, "#fff", INK, 4)
        for side in (-1, 1)
    )
    person = (
        shape("M136,300 Q130,196 200,190 Q270,196 264,300 Z", "url(#coat)", INK, 5)
        + curve("M200,212 V296 M166,226 Q158,260 158,292 M234,226 Q242,260 242,292", INK, 3, 0.3)
        + shape("M150,206 Q200,176 250,206 Q262,220 246,230 Q200,208 154,230 Q138,220 150,206 Z", "#fff", "#8ca4c8", 4)
        + "".join(
            shape(
                (
                    f"M{200 + side * 30},150 Q{200 + side * 46},190 {200 + side * 32},232"
                    f" Q{200 + side * 16},200 {200 + side * 14},150 Z"
                ),
                "url(#braid)",
                "#6e3604",
                4,
            )
            + circle(200 + side * 32, 232, 6, "url(#red)", "#5c000c", 2.4)
            for side in (-1, 1)
        )
        + shape("M146,160 Q140,84 200,80 Q260,84 254,160 Q200,182 146,160 Z", "url(#cap)", INK, 5)
        + curve("M172,92 Q162,120 164,158 M200,84 V168 M228,92 Q238,120 236,158", INK, 3, 0.3)
        + curve("M160,116 Q166,98 182,92", "#fff", 6, 0.5)
        + shape("M138,158 Q200,182 262,158 Q272,172 260,184 Q200,206 140,184 Q128,172 138,158 Z", "#fff", "#8ca4c8", 4)
        + circle(200, 74, 19, "#fff", "#8ca4c8", 4)
    )
    seat = (
        shape(
            "M116,262 Q108,240 124,236 Q200,262 276,236 Q292,240 284,262 L276,340 Q200,362 124,340 Z",
            "url(#wood)",
            INK,
            5.4,
        )
        + shape("M136,270 Q200,290 264,270 L260,322 Q200,340 140,322 Z", "none", "#ffd84a", 4)
        + "".join(
            curve(f"M200,{306} L{on_circle(200, 306, 22, a)}", "#e8f8ff", 5)
            for a in (math.tau * i / 6 for i in range(6))
        )
        + curve("M124,246 Q200,270 276,246", "#ffe0a8", 5, 0.7)
    )
    return (
        gradients(
            coat=("#ff8a8a", "#d83c4c", "#7a1028"),
            cap=("#b8e8ff", "#4a9ce0", "#1c4c9c"),
            braid=("#ffe88c", "#f0b02c", "#b8740c"),
            wood=("#e89a5c", "#a8582c", "#5c2410"),
        )
        + '<g transform="translate(0 60)">'
        + ellipse(200, 374, 128, 15, "#28509c", opacity=0.3)
        + reins
        + runners
        + arms
        + person
        + seat
        + "</g>"
    )


def runner(step):
    """160 × 170: a dog before the sledge, from behind."""
    swing = 7 * step
    paws = "".join(
        shape(
            (
                f"M{x - 12},104 Q{x - 14},130 {x - 10},{y - 8} Q{x - 14},{y + 6} {x},{y + 6} Q{x + 14},{y + 6}"
                f" {x + 10},{y - 8} Q{x + 14},130 {x + 12},104 Z"
            ),
            "url(#fur)",
            INK,
            4,
        )
        + shape(
            f"M{x - 9},{y - 12} H{x + 9} Q{x + 12},{y + 3} {x},{y + 3} Q{x - 12},{y + 3} {x - 9},{y - 12} Z",
            "#fff",
            "none",
            0,
        )
        for x, y in ((54, 152 - swing), (106, 152 + swing))
    )
    ears = "".join(
        shape(
            f"M{80 + side * 8},34 Q{80 + side * 20},2 {80 + side * 32},2 Q{80 + side * 40},26 {80 + side * 30},50 Z",
            "url(#fur)",
            INK,
            4,
        )
        for side in (-1, 1)
    )
    return (
        gradients(fur=("#a8b4d0", "#64708c", "#343c58"), tail=("#ffffff", "#d8e0f0", "#7c88a8"))
        + ellipse(80, 158, 46, 8, "#28509c", opacity=0.3)
        + ears
        + shape("M44,58 Q44,24 80,24 Q116,24 116,58 Q112,80 80,80 Q48,80 44,58 Z", "url(#fur)", INK, 4)
        + paws
        + shape("M36,100 Q36,54 80,54 Q124,54 124,100 Q122,136 80,136 Q38,136 36,100 Z", "url(#fur)", INK, 4.4)
        + shape("M58,134 Q62,110 80,108 Q98,110 102,134 Q80,140 58,134 Z", "#e8eef8", "none", 0)
        + curve("M46,78 Q80,98 114,78", INK, 13)
        + curve("M46,78 Q80,98 114,78", "#e8283c", 7)
        + shape("M74,118 Q52,104 56,76 Q62,48 92,50 Q110,56 100,70 Q84,70 84,86 Q88,104 88,118 Z", "url(#tail)", INK, 4)
        + curve("M66,96 Q64,72 82,60", "#fff", 5, 0.8)
    )


RUN, HIT = "Run", "Change"
FILES = {
    "landscape.ccbi": layout(
        "The way through the snow.",
        sprite(f"{ZONE}_snowfield.png", MIDDLE, scale=1.25),
        *(
            sprite(
                f"{ZONE}/pine.png",
                (568 + side * 100, 284),
                scale=0.05,
                anchor=(0.5, 0),
                during={
                    RUN: {
                        "position": [
                            (0, 568 + side * 100, 284),
                            (start, 568 + side * 100, 284),
                            (start + 1.4, 568 + side * 860, 30, "in 2"),
                            (3, 568 + side * 860, 30),
                        ],
                        "scale": [(0, 0.05), (start, 0.05), (start + 1.4, 1.7, "in 2"), (3, 1.7)],
                    }
                },
            )
            for side, start in ((-1, 0.05), (1, 0.6), (-1, 1.1), (1, 1.5))
        ),
        timelines=[timeline(RUN, 3, next=RUN)],
    ),
    "rider.ccbi": layout(
        "The sledge from behind.",
        sprite(
            f"{ZONE}/rider.png",
            (0, 0),
            scale=0.74,
            during={
                RUN: {
                    "position": [(0, -6, 0), (0.8, 6, 4, "sineInOut"), (1.6, -6, 0, "sineInOut")],
                    "rotation": [(0, -1.5), (0.8, 1.5, "sineInOut"), (1.6, -1.5, "sineInOut")],
                }
            },
        ),
        size=(0, 0),
        timelines=[timeline(RUN, 1.6, next=RUN)],
    ),
    "wolf.ccbi": layout(
        "A wolf that runs.",
        sprite(
            f"{ZONE}/runner.png",
            (0, 0),
            during={
                "Front": {"position": [(0, 0, 0), (0.25, 0, 10, "out 2"), (0.5, 0, 0, "in 2")]},
                "Back": {"position": [(0, 0, 8), (0.3, 0, -4, "in 2"), (0.6, 0, 8, "out 2")]},
            },
        ),
        size=(0, 0),
        timelines=[timeline("Front", 0.5, next="Front"), timeline("Back", 0.6, next="Back")],
    ),
    "counter.ccbi": layout(
        "A counter of the ride.",
        plate((150, 52), (0, 0)),
        label("0", 34, (0, 0), CREAM, tag=1, during={HIT: pulse(0.5, by=1.4)}),
        size=(0, 0),
        timelines=[timeline(HIT, 0.5)],
    ),
    "lives.ccbi": layout(
        "What a sledge has.",
        label(
            "",
            60,
            (0, 0),
            GOLD,
            stroke=5,
            opacity=0,
            tag=1,
            during={
                "Reveal": {"opacity": [(0, 0), (0.2, 255)], "scale": [(0, 0.3), (0.5, 1.3, "backOut 2")]},
                "Rest": fade(0, 150),
            },
        ),
        size=(0, 0),
        timelines=[timeline("Reveal", 0.5), timeline("Rest", 0.4)],
    ),
    "crystal.ccbi": layout(
        "A crystal. It glows under a finger, and breaks.",
        sprite(
            "glow.png",
            (65, 65),
            scale=4,
            opacity=0,
            during={
                "Aim": fade(0, 255, 0.15),
                "Break": {"opacity": [(0, 255), (0.4, 255)], "scale": [(0, 4), (0.4, 8)]},
            },
        ),
        sprite(
            f"{ZONE}/gem.png",
            (65, 65),
            tag=1,
            during={
                "Break": {"scale": [(0, 1), (0.15, 1.2), (0.4, 0, "in 2")]},
                "Gone": {"opacity": [(0, 0), (0.7, 0)]},
            },
        ),
        label(
            "",
            44,
            (65, 65),
            CREAM,
            stroke=5,
            visible=False,
            tag=2,
            during={
                "Break": {"visible": [(0, True)], "scale": [(0, 0.3), (0.4, 1.2, "backOut 2")]},
                "Gone": {"visible": [(0, True)], "scale": [(0, 1.2), (0.7, 1.2)]},
            },
        ),
        size=(130, 130),
        timelines=[timeline("Aim", 0.15), timeline("Rest", 0.1), timeline("Break", 0.4), timeline("Gone", 0.7)],
    ),
}


# ---- The bonus game

GEMS = "#7ae0ff", "#ff8ad0", "#a8ff8a", "#ffd45a", "#c49aff"
SLEDGES = (300, 568, 836)


def rail(side):
    """The crystals come from afar, and leave beside the player."""
    return node(
        node(at=(568 + side * 50, 300), scale=0.1, tag=1),
        node(at=(568 + side * 215, 300), scale=1.25, tag=2),
        node(at=(568 + side * 760, 120), scale=2.6, tag=3),
        name=f"rail{side}",
    )


PAGES = {
    "Background": [
        include(f"{ZONE}_landscape.ccbi", name="landscape"),
        node(
            *(
                include(f"{ZONE}_wolf.ccbi", (x, y), scale=s)
                for x, y, s in ((518, 262, 0.5), (618, 262, 0.5), (474, 196, 0.8), (662, 196, 0.8))
            ),
            name="wolves",
        ),
        include(f"{ZONE}_rider.ccbi", (568, 132), name="rider"),
        label("Lives", 22, (236, 532)),
        include(f"{ZONE}_counter.ccbi", (236, 490), name="lives"),
        label("Multiplier", 22, (900, 532)),
        include(f"{ZONE}_counter.ccbi", (900, 490), name="multiplier"),
        node(
            node(*(node(sprite(f"{ZONE}/gem.png", color=color, tag=1)) for color in GEMS), name="samples"), name="test"
        ),
    ],
    "Game": [
        title("Break the crystals!", (568, 526), size=34),
        rail(-1),
        rail(1),
        node(*(include(f"{ZONE}_crystal.ccbi", anchor=(0.5, 0.5)) for _ in range(10)), name="pool"),
    ],
    "GameplayOverlay": [],
    "Animation": [],
    "Welcome": [
        plate((800, 420), MIDDLE),
        title("Take a sledge!", (568, 470), size=54),
        menu(*(button(f"{ZONE}/sledge", at=(x, 320)) for x in SLEDGES), name="sledges"),
        node(*(include(f"{ZONE}_lives.ccbi", (x, 330)) for x in SLEDGES), name="rewards"),
        label(
            "Each has some lives. The crystals on the way multiply your bet, but some cost a life.",
            22,
            (568, 175),
            width=640,
        ),
    ],
    "Congratulations": summary(700, 701, 702, 704).children,
}
PAGES = {name: Node("Layer", *nodes, size=(1136, 640), name=name) for name, nodes in PAGES.items()}
FILES["bonus.ccbi"] = BONUS = layout("The ride between crystals.", *PAGES.values())
RIDE, GAME_PAGE, CHOICE = PAGES["Background"], PAGES["Game"], PAGES["Welcome"]
BONUS_SETTINGS = {
    "TagPaths": {
        "Pages": {name: BONUS.root.path(name) for name in PAGES},
        "MovingLandscapeCCB": RIDE.path("landscape"),
        "WolvesContainerNode": RIDE.path("wolves"),
        "SledgeRiderCCB": RIDE.path("rider"),
        "CrystalsTestNode": RIDE.path("test"),
        "SampleCombosNode": RIDE.path("samples").split(",")[-1],
        "LivesHUDLabelCCB": RIDE.path("lives"),
        "MultiplierHUDLabelCCB": RIDE.path("multiplier"),
        "LeftCrystalRailNode": GAME_PAGE.path("rail-1"),
        "RightCrystalRailNode": GAME_PAGE.path("rail1"),
        "CrystalsPoolNode": GAME_PAGE.path("pool"),
        "WelcomeSledgesMenu": CHOICE.path("sledges"),
        "WelcomeLivesRewardsNode": CHOICE.path("rewards"),
        "ColoredCrystalPartsTagPaths": ["1"],
        "CrystalRewardLabelTagPath": "2",
        "ComboColoredSpriteTagPath": "1",
        "HUDLabelTagPath": "1",
        "CrystalInitialNodeTagPath": "1",
        "CrystalPassingNodeTagPath": "2",
        "CrystalFinalNodeTagPath": "3",
        "WelcomeRewardLabelTagPath": "1",
    },
    "AnimationParameters": {
        "LivesPickUnselectionDelay": 0.7,
        "WelcomeLayerHidingDelay": 2,
        "CrystalSpawnInterval": 1.8,
        "LeftCrystalSpawnDelay": 0.2,
        "RightCrystalSpawnDelay": 1.1,
        "CrystalApproachingDuration": 1.2,
        "CrystalHangingNearDuration": 1.4,
        "CrystalMovingAwayDuration": 0.8,
        "CongratsWinIncreaseDuration": 1.5,
    },
    "Timelines": {
        "LandscapeLoopTimelineName": RUN,
        "FirstRowWolfTimelineName": "Front",
        "SecondRowWolfTimelineName": "Back",
        "RiderLoopTimelineName": RUN,
        "CrystalFireStartTimelineName": "Aim",
        "CrystalFireStopTimelineName": "Rest",
        "CrystalExplosionTimelineName": "Break",
        "CrystalPostExplosionTimelineName": "Gone",
        "HUDValueUpdateTimelineName": HIT,
        "RevealLivesTimelineName": "Reveal",
        "UnrevealLivesTimelineName": "Rest",
    },
    "Formats": {"CrystalPickMultiplierFormat": "x%d", "CrystalPickStrikeFormat": "-1 life"},
    "LocalizationKeys": formula_keys(f"{ZONE}_formula_%s"),
    "Audio": {
        "BackgroundMusic": "Music/bonus_game.ogg",
        "Sound_Gem_Strike": "slots_reel_stop.wav",
        "Sound_Gem_Multiplier": "DB_sparkle_animation.wav",
        "Sound_SummaryPopup": "Gift_Level_Up.wav",
        "Sound_WelcomePopup": "Gift_Free_Rounds.wav",
        "Sound_SledgePicked": "SB_collect.wav",
    },
}
FORMULAS = {
    "Normal": "Bet per line x multiplier",
    "Scatter": "Bet per line x multiplier x free spins' multiplier",
    "Bonus": "Bet per line x multiplier x bonus multiplier",
    "ScatterBonus": "Bet per line x multiplier x free spins' and bonus multiplier",
}
STEPS = [
    {
        "Decision": "Pick",
        "Options": [option(lives, "Selection", lives, 1, name=f"Lives{lives}") for lives in (2, 3, 4)],
    },
    {
        "Decision": "Row",
        "Options": [
            option(10 + place, "Multiplier", value, 3, name=f"Crystal{value}")
            for place, value in enumerate((5, 5, 10, 10, 15, 20, 25, 30, 40, 50))
        ]
        + [option(30 + place, "Strike", 0, 2, name="Strike") for place in range(5)],
    },
]


# ---- Free spins are picked on the reels

CARDS = ScatterCards(ZONE, COLORS, INK, north.snowflake)

RULES = pay_rules("Snow Queen", "Wolf", "Polar Bear", "Husky", "Fish")
WINS = dict(
    zip(
        (rule for _, rule in RULES),
        ["DB_winning_line.wav", "SB_collect.wav", "SB_collect.wav", "coins.wav", "coins.wav"] + ["slots_win.wav"] * 4,
    )
)

GAME = Game(
    "",
    "Crystal Sledge",
    COLORS,
    [snow_queen, animals.wolf, north.polar_bear, animals.husky, north.fish],
    wild=gem,
    scatter=north.snowflake,
    bonus=sledge,
    icon=sledge,
    scene=north.polar_night,
    backgrounds={"snowfield": snowfield},
    files=FILES | CARDS.files,
    pictures=CARDS.pictures
    | {
        f"{ZONE}/rider.png": (400, 460, rider),
        f"{ZONE}/runner.png": (160, 170, lambda: runner(1)),
        f"{ZONE}/sledge.png": (200, 200, lambda: scaled(1.5, sledge())),
        f"{ZONE}/sledge_pressed.png": (200, 200, lambda: f'<g transform="translate(8 8) scale(1.38)">{sledge()}</g>'),
        f"{ZONE}/pine.png": (160, 240, lambda: alone(tree(80, 236, 220, "pine", "snow"))),
        f"{ZONE}/gem.png": (130, 130, lambda: gem(("#ffffff", "#dcdce4", "#8c8c9c"), "#20242c")),
    }
    | {f"{ZONE}/ice/{i + 1:02}.png": (130, 130, lambda i=i: ice(i / 8)) for i in range(8)},
    machine=Machine(draws_lines=True, front=[CARDS.picking]),
    settings={
        "Game": {
            "RoundPreCompletionActions": ["AnimateExplodingWild"],
            "ScatterStages": CARDS.settings,
            "Popup": {"ScatterWelcome": {"FreeRoundsCountLabelLocalizationKey": f"{ZONE}_welcome"}},
            "Line": drawn_lines(),
            "SlotMachine": {
                "ExplodingWilds": {
                    "BreakingIceAnimation": f"frames:8, frameRate:12 @ size:(150*150) @{ZONE}/ice/%02d.png"
                },
                "AutoplayPanel": {"KeepVisible": False},
            },
            "Audio": {
                "sound for icon win": f"{ZONE}_win_%s.wav",
                "Sound_ExplodingWild": "SB_electric.wav",
                "Sound_ScatterRoundsPicked": "DB_sparkle_animation.wav",
                "Sound_ScatterMultiplierPicked": "SB_collect.wav",
                "Music_ScatterStages": "Music/bonus_game.ogg",
            },
        },
        "Bonus": BONUS_SETTINGS,
    },
    sounds={f"{ZONE}_win_{rule}.wav": file for rule, file in WINS.items()}
    | {f"{ZONE}_win_WildCard.wav": "DB_winning_line.wav"},
    texts={f"{ZONE}_formula_{kind}": words for kind, words in FORMULAS.items()} | {f"{ZONE}_welcome": "Pick a card!"},
    bonus_steps=STEPS,
    weights={"WildCard": 1.03, "Scatter": 2.7},
    server={
        "Symbols": called(RULES) | {"WildCard": {"Weight": 1.5}},
        "Features": {
            "BreakingIce": {
                "Kind": "ChangingCells",
                "Trigger": "WildCard",
                "Needed": 1,
                "Chance": 0.3,
                "Where": "Neighbours",
                "Count": [1, 2],
                "Into": "WildCard",
                "Marks": {"Data": {"TurnToWild": True}},
            },
            "FreeRounds": CARDS.feature,
        },
    },
    rules=(
        (
            "WildCard",
            (
                "Crystals stand for every symbol but those on their signs. Some explode, and turn symbols beside them"
                " into crystals."
            ),
        ),
        ("Scatter", "Three snowflakes bring free spins. Pick a card for their number, then one for their multiplier."),
        ("Bonus", "Three sledges lead to a ride between crystals."),
    ),
)
