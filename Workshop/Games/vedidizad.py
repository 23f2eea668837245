"""Golden Goal: when wild balls fill the first reel, a striker takes its place, and the others spin again."""
import math

from draw import at, rounded, shape, star, symbol, text
from first_reel_respins import ACTIONS, MUSIC, PATHS, banner, comes, over_reels
from game_files import Machine
from layouts import GOLD, TITLE, include, label, layout, node, sprite, timeline
from motifs import both, circle, curve, ellipse, scenery, sports, sunbeams, treasures
from motifs.people import person
from sheets import alone, gradients
from slot_kit import Game, white

ZONE = "vedidizad"
COLORS = "#fff0a0", "#e0302c", "#5c0410"
INK = "#24101c"
RED, NAVY, LIME = (
    ("#ff8a7a", "#e0202c", "#84040e"),
    ("#5c6cac", "#24306c", "#0a1034"),
    ("#f4ff9a", "#b4e02c", "#5c8c08"),
)


# ---- People, each in a box of 130 × 130


def striker():
    badge = shape(star(92, 119, 7, 3.2), "url(#gold)", "#6b3300", 2)
    return person(
        lady=False,
        skin="tanned",
        hair="quiff",
        color="black",
        eyes="#6a4a2c",
        wears="slim",
        cloth=RED,
        edge="#3c0008",
        brows="bold",
        mouth="grin",
        turn=0.6,
        tilt=3,
        before=badge,
    )


def goalkeeper():
    """He shows his gloves."""
    glove = shape(
        (
            "M2,126 Q-6,104 0,92 Q-2,76 6,76 Q10,76 11,90 Q12,70 19,71 Q25,72 24,90 Q28,74 34,78 Q38,82 35,96 Q42,92"
            " 44,98 Q44,108 34,118 L30,128 Z"
        ),
        "url(#glove)",
        INK,
        3.6,
    ) + curve("M4,116 Q18,122 32,114", INK, 3, 0.6)
    return person(
        lady=False,
        hair="short",
        color="blond",
        eyes="#3a9c5c",
        wears="tunic",
        cloth=LIME,
        edge="#2c4404",
        mouth="smile",
        hat="bandana",
        felt=NAVY,
        turn=-0.5,
        before=gradients(glove=("#ffffff", "#ffc83a", "#d07404")) + both(glove),
    )


def referee():
    """Red card!"""
    card = (
        '<g transform="rotate(14 106 70)">'
        + rounded(92, 44, 30, 44, 4, "url(#red)", "#5c000c", 4)
        + curve("M98,52 V74", "#fff", 4, 0.6)
        + "</g>"
        + shape(
            "M90,128 Q88,104 96,92 Q98,82 106,84 L118,88 Q124,94 118,100 Q116,118 118,128 Z",
            "url(#skin)",
            "#5c2a10",
            3.6,
        )
        + curve("M100,92 L116,96 M99,99 L114,103", "#5c2a10", 2.4, 0.6)
    )
    return person(
        lady=False,
        skin="fair",
        hair="slick",
        color="brown",
        eyes="#3a6ab4",
        wears="tunic",
        cloth=("#6c6c8c", "#2c2c44", "#0c0c1c"),
        edge="#05050f",
        brows="stern",
        mouth="calm",
        moustache=True,
        turn=0.4,
        before=card,
    )


def fan():
    """With his colours on her cheeks, and a scarf."""
    paint = "".join(
        f'<g transform="rotate({angle} {x} 82)">'
        + rounded(x - 7, 77, 14, 4.4, 1, "#e0202c")
        + rounded(x - 7, 81.4, 14, 4.4, 1, "#ffffff")
        + "</g>"
        for x, angle in ((42, 12), (90, -12))
    )
    stripes = "".join(
        curve(f"M{x},{y - 8} l{dx},16", "#fff", 6)
        for x, y, dx in ((40, 114, 5), (54, 119, 3), (76, 119, -3), (90, 114, -5))
    )
    scarf = (
        shape("M32,104 Q65,122 98,104 L101,118 Q65,138 29,118 Z", "url(#red)", "#5c000c", 3.6)
        + stripes
        + shape("M84,118 L104,112 L112,128 H88 Z", "url(#red)", "#5c000c", 3.6)
        + curve("M90,121 L108,116", "#fff", 5)
    )
    return person(
        skin="fair",
        hair="tail",
        color="red",
        eyes="#2a9ca0",
        wears="blouse",
        cloth=("#ffffff", "#e8ecf8", "#a8b0cc"),
        edge="#3c4468",
        mouth="grin",
        brows="raised",
        turn=-0.6,
        tilt=-5,
        before=paint + scarf,
    )


def whistle():
    return alone(
        gradients(steel=("#ffffff", "#b8c6dc", "#5c6c88"))
        + symbol(
            curve("M100,34 Q124,6 96,4 Q60,2 34,26", "#5c000c", 10)
            + curve("M100,34 Q124,6 96,4 Q60,2 34,26", "#f03a44", 5)
            + shape(
                (
                    "M8,34 H114 Q122,34 122,42 V58 Q122,64 114,64 H92 Q96,74 92,86 Q82,118 50,118 Q14,116 10,80 Q8,60"
                    " 8,34 Z"
                ),
                "url(#gold)",
                "#5d2a04",
                4.6,
            )
            + shape("M62,34 H86 L80,50 H62 Z", "#3c1a04", "#3c1a04", 2)
            + circle(51, 82, 21, "url(#darkGold)", "#5d2a04", 4)
            + circle(53, 86, 11, "#fff6dc", "#5d2a04", 3)
            + curve("M18,44 H52 M18,54 V76", "#fff", 5, 0.8)
            + circle(102, 34, 7, "none", "#5d2a04", 5)
        )
    )


# ---- What comes with the respins

CELL = 154, 102


def striker_stage():
    """In place of a reel: 154 × 410."""
    beams = sunbeams(77, 150, 330, 14, opacity=0.34)
    return (
        gradients(night=("#24306c", "#3c5cb4", "#8cc8f4"), turf=("#8ce06a", "#3ca03c", "#1c6c2c"))
        + (
            '<clipPath id="strip"><rect width="154" height="410"/></clipPath><g clip-path="url(#strip)">'
            '<rect width="154" height="410" fill="url(#night)"/>'
        )
        + beams
        + '<rect y="344" width="154" height="66" fill="url(#turf)"/></g>'
    )


def whole_striker():
    """On that stage, with a ball under his foot."""
    legs = (
        shape("M38,262 L70,262 L68,312 L66,362 H44 L42,312 Z", "url(#skin)", "#5c2a10", 4)
        + shape("M84,262 L116,262 L122,300 L112,338 L92,334 L94,300 Z", "url(#skin)", "#5c2a10", 4)
        + shape("M42,312 H69 L66,364 H45 Z", "url(#shirt)", "#3c0008", 4)
        + shape("M96,300 L122,304 L114,344 L92,338 Z", "url(#shirt)", "#3c0008", 4)
        + curve("M43,321 H68 M97,309 L120,313", "#fff", 5)
        + shape("M40,360 H68 L72,376 Q72,382 62,382 H24 Q20,374 40,360 Z", "#26264a", "#05050f", 4)
        + shape("M90,334 L115,341 L116,354 Q110,362 96,356 L80,350 Q78,340 90,334 Z", "#26264a", "#05050f", 4)
    )
    shorts = shape(
        "M32,222 H122 L128,288 Q104,296 82,286 L77,262 L72,286 Q50,296 26,288 Z", "url(#linen)", "#3c4468", 4
    ) + curve("M36,232 L32,284 M118,232 L122,284", "#e0202c", 5)
    arms = both_at(
        77,
        circle(15, 232, 11, "url(#skin)", "#5c2a10", 4)
        + shape("M30,140 Q4,150 2,184 L6,228 Q14,236 24,228 L26,186 L40,172 Z", "url(#skin)", "#5c2a10", 4)
        + shape("M40,140 Q8,142 0,180 Q14,190 30,184 L44,164 Z", "url(#shirt)", "#3c0008", 4)
        + curve("M3,172 Q14,181 29,176", "#fff", 4.6),
    )
    trunk = (
        shape(
            "M32,142 Q42,138 54,135 Q77,166 100,135 Q112,138 122,142 L122,232 Q77,242 32,232 Z",
            "url(#shirt)",
            "#3c0008",
            4,
        )
        + curve("M54,136 Q77,166 100,136", "url(#gold)", 6)
        + text(77, 220, 60, "10", "#fff", "#3c0008", 7)
        + curve("M40,152 L41,222", "#fff", 4, 0.35)
    )
    colors = gradients(shirt=RED, linen=("#ffffff", "#e8ecf8", "#a8b0cc"), skin=("#ffdcb0", "#eeae74", "#b8703c"))
    ball = f'<g transform="translate(78 344) scale(0.4)">{alone(sports.football())}</g>'
    return (
        colors
        + ball
        + f'<g transform="translate(4 18) scale(1.12)">{alone(striker())}</g>'
        + symbol(legs + shorts + arms + trunk)
    )


def both_at(middle, body):
    return body + f'<g transform="translate({2 * middle} 0) scale(-1 1)">{body}</g>'


def pitch():
    """Behind the reels while they spin again: 384 × 205."""
    stripes = "".join(
        f'<rect x="{x}" width="38.4" height="205" fill="#fff" opacity="0.1"/>' for x in (0, 76.8, 153.6, 230.4, 307.2)
    )
    return (
        gradients(grass=("#4cb84c", "#2c8c34", "#105c20"))
        + '<rect width="384" height="205" fill="url(#grass)"/>'
        + stripes
        + circle(192, 102, 52, "none", "#fff", 3, 0.6)
        + curve("M192,0 V205", "#fff", 3, 0.6)
    )


def held():
    """Behind a symbol that stays."""
    width, height = CELL
    return (
        gradients(held=("#fff8b8", "#ffc83a", "#d87408"))
        + rounded(3, 3, width - 6, height - 6, 12, "url(#held)", "#7c3404", 5)
        + rounded(9, 9, width - 18, height - 18, 8, "none", "#fff", 2.4, opacity=0.8)
        + ellipse(width / 2, height / 2, 66, 42, "url(#glow)")
    )


def stadium(game=None):
    """At night, with its lights on."""
    crowd = "".join(
        circle(
            x + row % 2 * 15,
            204 + row * 22 + i * 37 % 7 - round(14 * math.sin(math.pi * x / 1136)),
            8,
            ("#ffd84a", "#ff5a6a", "#ffffff", "#ff5a6a", "#7ad8ff", "#ff9a5a", "#ffffff")[
                (i * 5 + row * 3 + i * i) % 7
            ],
            opacity=0.4 + 0.05 * row,
        )
        for row in range(9)
        for i, x in enumerate(range(-8, 1140, 30))
    )
    beams = "".join(
        f'<path d="M{x},92 L{x + dx - 120},640 H{x + dx + 160} Z" fill="#fff8d0" opacity="0.1"/>'
        for x, dx in ((90, 240), (1046, -240), (380, -60), (756, 60))
    )
    lamps = "".join(
        curve(f"M{x},220 V96", "#1c2444", 12)
        + rounded(x - 50, 56, 100, 50, 8, "#2c3864", "#0c1028", 4)
        + "".join(circle(x - 34 + i % 4 * 23, 70 + i // 4 * 22, 8, "#fffbe0") for i in range(8))
        + circle(x, 80, 74, "url(#glow)")
        for x in (90, 1046)
    )
    grass = "".join(
        f'<path d="M{568 + (i - 6) * 100},400 L{568 + (i - 6) * 210},640 H{568 + (i - 5) * 210}'
        f' L{568 + (i - 5) * 100},400 Z" fill="#fff" opacity="0.09"/>'
        for i in range(0, 13, 2)
    )
    lines = curve("M0,452 H1136 M300,452 L190,640 M836,452 L946,640", "#fff", 6, 0.85) + ellipse(
        568, 560, 190, 46, "none", "#fff", 6, 0.7
    )
    return (
        scenery.sky("night", None)
        + gradients(stand=("#34447c", "#1c2854", "#0c1434"), turf=("#3ca84c", "#2c8c34", "#0c5420"))
        + '<path d="M0,190 Q568,140 1136,190 V400 H0 Z" fill="url(#stand)"/>'
        + crowd
        + lamps
        + rounded(0, 384, 1136, 26, 0, "#e0202c")
        + '<rect y="404" width="1136" height="236" fill="url(#turf)"/>'
        + grass
        + lines
        + beams
        + at(80, 566, 0.8, sports.football())
        + at(1060, 566, 0.8, treasures.trophy())
    )


# ---- The respins, over reels of 768 × 410. They get the size of the machine

BOXES = {"phone": (184, 126, 768, 410), "tablet": (140, 156, 744, 470)}
WIDTH, HEIGHT = BOXES["phone"][2:]
KICK = {"rotation": [(0, 0), (0.15, -5), (0.35, 6), (0.6, 0)]}
STRIKER = node(
    node(
        sprite(f"{ZONE}/striker_stage.png", (0, 0)),
        sprite(
            f"{ZONE}/striker.png",
            (0, 0),
            during={"Welcome": {"rotation": [(0, 0), (1.3, 0), (1.45, -6), (1.65, 7), (1.9, 0)]}, "InRespins": KICK},
        ),
        sprite(f"{ZONE}/striker_word.png", (0, -178)),
        at=(77, 205),
        during={
            "Welcome": {"position": [(0, -300, 205), (0.6, 77, 205, "out 2")]},
            "Rescatter": {"position": [(0, -900, 205)]},
        },
    ),
    size=(154, 410),
    tag=3,
)
RESPIN = over_reels(
    ZONE,
    "The striker in place of the first reel, symbols that stay, and messages.",
    (WIDTH, HEIGHT),
    STRIKER,
    "Wild balls stay!",
    [
        banner(
            (WIDTH, HEIGHT),
            label("", 40, (0, 2), GOLD, font=TITLE, stroke=5, tag=1),
            comes("Rescatter", 0.05, 2.4),
            tag=5,
        )
    ],
    [timeline("Rescatter", 2.4)],
)
HELD = layout(
    "Behind a symbol that stays.",
    sprite(f"{ZONE}/held.png", (0, 0), during={"Held": {"scale": [(0, 0.5), (0.25, 1.1, "out 2"), (0.4, 1)]}}),
    size=(0, 0),
    timelines=[timeline("Held", 0.4)],
)
SWIRL = layout(
    "The ball flies over the reels.",
    sprite(
        f"{ZONE}/ball.png",
        (0, 0),
        scale=0,
        during={
            "swirl": {
                "position": [
                    (0, 90, 60),
                    (0.3, 420, 340, "out 2"),
                    (0.55, 660, 200),
                    (0.75, 460, 80),
                    (0.95, 330, 200),
                    (1.3, 430, 230),
                ],
                "scale": [(0, 0.5), (0.5, 0.8), (0.95, 1), (1.25, 3), (1.3, 0)],
                "rotation": [(0, 0), (1.3, 1080)],
                "opacity": [(0, 255), (1, 255), (1.25, 0)],
            }
        },
    ),
    size=(0, 0),
    timelines=[timeline("swirl", 1.3)],
)


def behind(device):
    left, bottom, width, height = BOXES[device]
    return [
        sprite(
            f"{ZONE}/pitch.png",
            (left + width / 2, bottom + height / 2),
            scale=(width / 384, height / 205),
            opacity=0,
            tag=6251,
            z=1,
        )
    ]


def front(device):
    return [
        include(f"{ZONE}_respin.ccbi", (0, 0), tag=30, visible=False),
        include(f"{ZONE}_swirl.ccbi", BOXES[device][:2], tag=31),
    ]


# ---- The game

GAME = Game(
    "Vedidizad",
    "Golden Goal",
    COLORS,
    [striker, goalkeeper, referee, fan, whistle],
    wild=sports.football,
    scatter=treasures.trophy,
    icon=striker,
    scene=stadium,
    machine=Machine(
        5, 4, 25, box=BOXES["phone"], tablet=BOXES["tablet"], behind=behind, front=front, info_at={"tablet": (512, 654)}
    ),
    pictures={
        f"{ZONE}/striker_stage.png": (154, 410, striker_stage),
        f"{ZONE}/striker.png": (154, 410, whole_striker),
        f"{ZONE}/striker_word.png": (154, 54, lambda: text(77, 46, 44, "WILD", "url(#gold)", "#3a0a02", 12)),
        f"{ZONE}/pitch.png": (384, 205, pitch),
        f"{ZONE}/held.png": (*CELL, held),
        f"{ZONE}/ball.png": (130, 130, sports.football),
    }
    | {
        f"{ZONE}/main/HiglitedIcons/Vedidizad{name}.png": (65, 65, lambda name=name: white(GAME.symbols()[name]))
        for name in ("WildCard", "Scatter")
    },
    files={"respin.ccbi": RESPIN, "held.ccbi": HELD, "swirl.ccbi": SWIRL},
    settings={
        "Game": (
            ACTIONS
            | MUSIC
            | {
                "MatrixStateCompletionActions": ["RespinMode_InRespinIconAnimation", "WinningLinesAnimation"],
                "SlotMachine": {
                    "GoingCrazyBackgroundData": "slots/suspense.png",
                    "Rescatter": {
                        "CCBTagPath": "30",
                        "MessageLabelTagPath": "1,5,1",
                        "MessageFormatLocalizationKey": f"{ZONE}_rescatter",
                        "TimelineName": "Rescatter",
                    },
                    "Respin": PATHS
                    | {
                        "QuadraFootballerReelTagPath": "3",
                        "BallSwirlAnimationCCBTagPath": "31",
                        "RespinsCounterLocalizationKey": f"{ZONE}_respin_left",
                        "RespinsCounterLocalizationKey_Plural": f"{ZONE}_respins_left",
                        "Timelines": {
                            "Welcome": "Welcome",
                            "RespinsLeft": "RespinsLeft",
                            "InRespins": "InRespins",
                            "GlowTimelineWildCard": "Held",
                        },
                        "Audio": {
                            "Welcome": "Gift_Free_Rounds.wav",
                            "Remaining": "SB_bellring.wav",
                            "BallBlink": "SB_startspin.wav",
                        },
                    },
                },
                "Audio": {"sound for icon win": f"{ZONE}_win_%s.wav"},
            }
        )
    },
    texts={
        f"{ZONE}_respin_left": "The last spin!",
        f"{ZONE}_respins_left": "%d spins left",
        f"{ZONE}_rescatter": "%d more free spins!",
    },
    sounds={
        f"{ZONE}_win_{name}.wav": sound
        for sound, names in (
            ("DB_winning_line.wav", [f"Icon{i}" for i in range(1, 5)]),
            ("slots_win.wav", [*(f"Icon{i}" for i in range(5, 10)), "WildCard", "Scatter"]),
        )
        for name in names
    },
    server={
        "Symbols": {"Scatter": {"Weight": 2}, "WildCard": {"Weight": 2}},
        "Features": {
            "StickyRespins": {
                "In": "PaidRounds",
                "Symbols": "WildCard",
                "Needed": 4,
                "FillsReel": 0,
                "Chance": 0.005,
                "Rounds": 4,
                "NewOnes": 0.03,
            }
        },
    },
    rules=(
        (
            "WildCard",
            (
                "Stands for every symbol but the trophy. When balls fill the first reel, the striker runs in: he stays"
                " wild for four more spins of the others, and so does each new ball."
            ),
        ),
        ("Scatter", "Three trophies bring eight free spins, and all wins are doubled."),
    ),
)
