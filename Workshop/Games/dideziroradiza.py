"""Unicorn Meadow."""
import math

from control_bars import bar_with
from draw import rounded, shape, star, symbol
from first_reel_respins import ACTIONS, MUSIC, PATHS, over_reels
from game_files import ByDevice
from layouts import include, layout, node, sprite, timeline
from motifs import animals, curve, ellipse, on_circle, people, scenery, treasures, wardrobe
from sheets import alone, gradients
from signs import NamedMachine
from slot_kit import Game

ZONE = "dideziroradiza"
COLORS = "#ffc8f4", "#a85ce0", "#3c1470"
INK = "#2c0c50"
RAINBOW = "#ff5a6a", "#ff9a3c", "#ffe14a", "#6cd85c", "#4ab4ff", "#a06cf0"


# ---- Symbols


def arcs(x, y, radius, width, opacity=1.0):
    """A rainbow; the place is the middle of its feet."""
    return "".join(
        f'<path d="M{x - radius + i * width},{y} A{radius - i * width},{radius - i * width} 0 0 1'
        f' {x + radius - i * width},{y}" fill="none" stroke="{color}" stroke-width="{width + 0.6}"'
        f' opacity="{opacity}"/>'
        for i, color in enumerate(RAINBOW)
    )


def cloud(x, y, size=1.0):
    return (
        f'<g transform="translate({x} {y}) scale({size})">'
        + shape("M-30,12 Q-42,-6 -22,-12 Q-16,-30 4,-22 Q22,-28 26,-10 Q42,-6 32,12 Z", "#ffffff", INK, 4 / size)
        + curve("M-18,-2 Q-14,-12 -2,-10", "#d8c8f4", 4)
        + "</g>"
    )


def rainbow():
    return symbol(
        f'<path d="M6,94 A59,59 0 0 1 124,94" fill="none" stroke="{INK}" stroke-width="8"/>'
        + arcs(65, 94, 55, 7.5)
        + f'<path d="M51,94 A14,14 0 0 1 79,94" fill="none" stroke="{INK}" stroke-width="5"/>'
        + cloud(25, 100, 0.72)
        + cloud(105, 100, 0.72)
    )


# ---- The meadow


def meadow(game=None):
    sparkles = "".join(
        f'<path d="{star(x, y, r, r / 3, 4)}" fill="#fff" opacity="0.85"/>'
        for x, y, r in (
            (150, 120, 14),
            (300, 60, 9),
            (430, 150, 11),
            (700, 80, 10),
            (840, 160, 13),
            (1000, 90, 11),
            (90, 250, 8),
            (1050, 230, 9),
        )
    )
    flowers = "".join(
        wardrobe.blossom(x, 520 + (i * 47) % 100, 9 + i % 3 * 3, ("#ff7ac0", "#ffe14a", "#ffffff", "#a06cf0")[i % 4])
        for i, x in enumerate(range(20, 1130, 58))
    )
    return (
        scenery.sky("morning", (568, 200))
        + arcs(568, 460, 470, 21, 0.75)
        + scenery.clouds("#ffffff", "#f0c8f0")
        + sparkles
        + scenery.mountains(400, ("#e0b8f4", "#a884dc", "#6c54ac"))
        + scenery.castle(568, 420, 0.62)
        + scenery.hills(430, ("#b8f08c", "#5cc060"), 1)
        + scenery.tree(110, 540, 300, "round", "pink")
        + scenery.tree(1030, 540, 300, "round", "pink")
        + scenery.hills(505, ("#98e070", "#34a050", "#146440"), 3, 14)
        + flowers
    )


# ---- What lies over the reels in respins

BOXES = {"phone": (184, 130, 768, 397), "tablet": (140, 156, 744, 470)}
SIZE = BOXES["phone"][2:]
CELL = SIZE[0] / 5, SIZE[1] / 4


def great_sky():
    """154 × 397, in place of the first reel."""
    stars = "".join(
        f'<path d="{star(x, y, r, r / 3, 4)}" fill="#fff8c8"/>'
        for x, y, r in (
            (24, 30, 12),
            (126, 22, 9),
            (136, 92, 7),
            (18, 110, 8),
            (80, 14, 7),
            (22, 300, 9),
            (134, 288, 11),
        )
    )
    return (
        gradients(sky=("#3c2c9c", "#a05ce0", "#ffb0e8"))
        + '<rect width="154" height="397" fill="url(#sky)"/>'
        + arcs(77, 250, 92, 11, 0.9)
        + stars
    )


def great_clouds():
    """Before the unicorn that stands in that sky."""
    return (
        cloud(18, 318, 1.15)
        + cloud(136, 322, 1.15)
        + cloud(78, 330, 1.5)
        + '<rect y="338" width="154" height="59" fill="#ffffff"/>'
        + cloud(30, 346, 1.3)
        + cloud(124, 348, 1.3)
    )


def great_unicorn():
    return f'<g transform="translate(-22 118) scale(1.52)">{alone(animals.unicorn())}</g>'


def held(warm):
    """Behind a symbol that stays."""
    width, height = round(CELL[0]), round(CELL[1])
    colors = ("#fff8b8", "#ffc83a", "#d87408") if warm else ("#ffe8ff", "#d88cf8", "#7c3cc0")
    return (
        gradients(held=colors)
        + rounded(3, 3, width - 6, height - 6, 12, "url(#held)", INK, 5)
        + rounded(9, 9, width - 18, height - 18, 8, "none", "#fff", 2.4)
        + ellipse(width / 2, height / 2, 64, 38, "url(#glow)")
    )


def single(row):
    """They grow together."""
    return sprite(
        f"{ZONE}/DidezirOradizaIcon9.png",
        (77, SIZE[1] * (row + 0.5) / 4),
        scale=0.72,
        visible=False,
        during={
            "Welcome": {
                "visible": [(0, True), (0.9, False)],
                "scale": [(0, 0.72), (0.25, 0.86, "sineOut"), (0.5, 0.72, "sineIn"), (0.9, 0.3)],
                "position": [
                    (0, 77, SIZE[1] * (row + 0.5) / 4),
                    (0.5, 77, SIZE[1] * (row + 0.5) / 4),
                    (0.9, 77, SIZE[1] / 2, "in 2"),
                ],
            }
        },
    )


TOSS = {"rotation": [(0, 0), (0.2, -4), (0.45, 5), (0.7, 0)]}
FIGURE = node(
    node(
        sprite(f"{ZONE}/great_sky.png", (0, 0)),
        sprite(f"{ZONE}/great_unicorn.png", (0, 0), during={"InRespins": TOSS}),
        sprite(f"{ZONE}/great_clouds.png", (0, 0)),
        at=(77, SIZE[1] / 2),
        during={"Welcome": {"scale": [(0, 0), (0.75, 0), (1.3, 1.06, "backOut 2"), (1.6, 1)]}},
    ),
    *map(single, range(4)),
    size=(154, SIZE[1]),
    tag=3,
)
RESPIN = over_reels(
    ZONE,
    "The great unicorn in place of the first reel, symbols that stay, and messages.",
    SIZE,
    FIGURE,
    "Unicorns stay!",
)
HELD = layout(
    "Behind a symbol that stays.",
    sprite(
        f"{ZONE}/held.png",
        (0, 0),
        during={
            "Unicorn": {"visible": [(0, True)], "scale": [(0, 0.5), (0.25, 1.1, "out 2"), (0.4, 1)]},
            "WildCard": {"visible": [(0, False)]},
        },
    ),
    sprite(
        f"{ZONE}/held_wild.png",
        (0, 0),
        visible=False,
        during={
            "WildCard": {"visible": [(0, True)], "scale": [(0, 0.5), (0.25, 1.1, "out 2"), (0.4, 1)]},
            "Unicorn": {"visible": [(0, False)]},
        },
    ),
    size=(0, 0),
    timelines=[timeline("Unicorn", 0.4), timeline("WildCard", 0.4)],
)


# ---- Around winning cells and reels that may bring more


def stardust(part):
    """190 × 130, around a cell of 154 × 99."""
    dots = "".join(
        f'<path d="{star(x, y, 6 + 3 * math.sin(math.tau * (part + i / 7)), 2.4, 4)}"'
        f' fill="{("#fff8b8", "#ffb8f0", "#b8e8ff")[i % 3]}" stroke="{INK}" stroke-width="0.8"/>'
        for i, (x, y) in enumerate(
            [(18 + 154 * k / 6, y) for k in range(7) for y in (15, 115)]
            + [(x, 15 + 25 * k) for k in range(1, 4) for x in (18, 172)]
        )
    )
    return (
        f'<rect x="18" y="15" width="154" height="100" rx="14" fill="none" stroke="{INK}" stroke-width="8"/>'
        '<rect x="18" y="15" width="154" height="100" rx="14" fill="none" stroke="url(#gold)" stroke-width="4.6"/>'
        + dots
    )


def halo(part):
    """190 × 130, behind it."""
    return (
        '<clipPath id="cell"><rect x="18" y="15" width="154" height="100" rx="14"/></clipPath>'
        '<g clip-path="url(#cell)"><rect width="190" height="130" fill="#6c34b0"/>'
        + "".join(
            f'<path d="M95,65 L{on_circle(95, 65, 130, a)} L{on_circle(95, 65, 130, a + 0.26)} Z"'
            f' fill="{RAINBOW[i % 6]}" opacity="0.5"/>'
            for i, a in enumerate(math.tau * (i + part * 2) / 12 for i in range(12))
        )
        + '<ellipse cx="95" cy="65" rx="80" ry="54" fill="url(#glow)"/></g>'
    )


def promise(part):
    """106 × 227, around a reel of 77 × 198."""
    stripes = "".join(
        f'<rect x="{14 - i * 2}" y="{14 - i * 2}" width="{78 + i * 4}" height="{199 + i * 4}" rx="{8 + i}" fill="none"'
        f' stroke="{RAINBOW[(i + round(part * 6)) % 6]}" stroke-width="2.4" opacity="0.95"/>'
        for i in range(6)
    )
    return (
        '<filter id="soft"><feGaussianBlur stdDeviation="4"/></filter>'
        + (
            '<rect x="12" y="12" width="82" height="203" rx="8" fill="none" stroke="#fff" stroke-width="9"'
            f' filter="url(#soft)" opacity="{0.6 + 0.35 * math.sin(math.tau * part):.2f}"/>'
        )
        + stripes
    )


def film(name, count):
    return {"FramePathFormat": f"{ZONE}/{name}/%02d.png", "FrameCount": count, "FrameRate": 10}


# ---- Stars run around the win field of tablets, which is 196 × 56

WIN_FIELD, STARS = 2600, 16


def around_field(part):
    """From the lower left corner on."""
    width, height = 192, 52
    way = part * 2 * (width + height)
    for dx, dy, length in ((1, 0, width), (0, 1, height), (-1, 0, width), (0, -1, height)):
        if way <= length:
            break
        way -= length
    x = -width / 2 if dx > 0 or dy < 0 else width / 2
    y = -height / 2 if dx > 0 or dy > 0 else height / 2
    return x + dx * way, y + dy * way


def twinkling(place):
    lit = 0.1 + place % 4 * 0.15
    return {
        "shine": {"scale": [(0, 0.3), (lit, 0.3), (lit + 0.2, 1, "sineInOut"), (lit + 0.4, 0.3, "sineInOut"), (1, 0.3)]}
    }


WIN_STARS = layout(
    "Stars around the win field.",
    *(
        sprite(f"{ZONE}/win_star.png", around_field(place / STARS), scale=0.3, during=twinkling(place))
        for place in range(STARS)
    ),
    size=(0, 0),
    timelines=[timeline("shine", 1, next="shine")],
)


def control_bar(device):
    return bar_with(
        *([include(f"{ZONE}_win.ccbi", (632, 42), visible=False, tag=WIN_FIELD)] if device == "tablet" else [])
    )


# ---- The game

OWN = animals.unicorn, people.fairy, treasures.butterfly, rainbow, treasures.heart
MOVING = [("WildCard", False), *((f"Icon{number}", False) for number in range(6, 10)), ("Scatter", True)]
GAME = Game(
    "DidezirOradiza",
    "Unicorn Meadow",
    COLORS,
    list(OWN),
    wild=treasures.wand,
    scatter=treasures.pot_of_gold,
    icon=animals.unicorn,
    scene=meadow,
    room={"phone": (0, 665)},
    machine=NamedMachine(
        "Unicorn Meadow",
        hints=("A reel of unicorns: the others spin again!", "Pots of gold bring free spins"),
        rows=4,
        lines=30,
        box=BOXES["phone"],
        tablet=BOXES["tablet"],
        bar=control_bar,
        front=lambda device: [include(f"{ZONE}_respin.ccbi", (0, 0), tag=30, visible=False)],
    ),
    pictures={
        f"{ZONE}/great_sky.png": (154, 397, great_sky),
        f"{ZONE}/great_unicorn.png": (154, 397, great_unicorn),
        f"{ZONE}/great_clouds.png": (154, 397, great_clouds),
        f"{ZONE}/win_star.png": (
            34,
            34,
            lambda: f'<path d="{star(17, 17, 16, 6, 4)}" fill="#fff8b8" stroke="#d848a8" stroke-width="2"/>',
        ),
        f"{ZONE}/held.png": (154, 99, lambda: held(False)),
        f"{ZONE}/held_wild.png": (154, 99, lambda: held(True)),
    }
    | {
        f"{ZONE}/{name}/{i + 1:02}.png": (width, height, lambda draw=draw, i=i: draw(i / 6))
        for name, draw, width, height in (
            ("dust", stardust, 190, 130),
            ("halo", halo, 190, 130),
            ("promise", promise, 106, 227),
        )
        for i in range(6)
    },
    files={"again.ccbi": NamedMachine.AGAIN_LAYOUT, "respin.ccbi": RESPIN, "held.ccbi": HELD, "win.ccbi": WIN_STARS},
    settings={
        "Game": (
            ACTIONS
            | MUSIC
            | {
                "HasMegaWin": True,
                "MatrixStateCompletionActions": ["RespinMode_InRespinIconAnimation"],
                "SlotMachine": {
                    "IconAnimationAssociation": None,
                    "AnimationAssociation": [
                        {
                            "LotteryName": f"DidezirOradiza{name}",
                            "FramePathFormat": f"{ZONE}/moving/{name}_%02d.png",
                            "FramesCount": 10,
                        }
                        | ({"IsIgnored": True} if is_special else {})
                        for name, is_special in MOVING
                    ],
                    "LogoHintContainer": NamedMachine.HINTS,
                    "GoingCrazyActivatingPayRules": ["Scatter"],
                    "TabletWinUpdate": ByDevice({}, {"CCBTagPath": str(WIN_FIELD), "TimelineName": "shine"}),
                    "GoingCrazy": film("promise", 6)
                    | {"RectSize": (77, 198), "FrameSize": (106, 227), "ReelStoppingGap": 1.2},
                    "BackgroundAnimation": film("halo", 6) | {"RectSize": (154, 99), "FrameSize": (190, 130)},
                    "ForegroundAnimation": film("dust", 6) | {"RectSize": (154, 99), "FrameSize": (190, 130)},
                    "WinningLineWinValueLabel": {
                        "HasAction": True,
                        "Action": {
                            "ScaleFactor": 1.2,
                            "EnscalingDuration": 0.3,
                            "DescalingDuration": 0.3,
                            "StableDelay": 0.3,
                        },
                    },
                    "Rescatter": {
                        "CCBTagPath": str(NamedMachine.AGAIN),
                        "CCBLiesOnForeground": True,
                        "MessageLabelTagPath": "1,1",
                        "MessageFormatLocalizationKey": f"{ZONE}_rescatter",
                        "TimelineName": "Rescatter Timeline",
                    },
                    "Respin": PATHS
                    | {
                        "QuadraUnicornReelTagPath": "3",
                        "RespinsCounterLocalizationKey": f"{ZONE}_respin_left",
                        "RespinsCounterLocalizationKey_Plural": f"{ZONE}_respins_left",
                        "Timelines": {"Welcome": "Welcome", "RespinsLeft": "RespinsLeft", "InRespins": "InRespins"},
                        "GlowTimelineUnicorn": "Unicorn",
                        "GlowTimelineWildCard": "WildCard",
                        "Audio": {
                            "Welcome": "Gift_Free_Rounds.wav",
                            "UnicornExpand": "DB_sparkle_animation.wav",
                            "PathFormatRemaining": f"{ZONE}_left_%d.wav",
                            "UnicornWin": "MoneyFlare.wav",
                            "StickyIconStop": "SB_bellring.wav",
                        },
                    },
                },
                "Audio": {"sound for icon win": f"{ZONE}_win_%s.wav"},
            }
        )
    },
    weights={"WildCard": 2.6},
    texts={
        f"{ZONE}_respin_left": "The last spin!",
        f"{ZONE}_respins_left": "%d spins left",
        f"{ZONE}_rescatter": "%d more free spins!",
    },
    sounds={f"{ZONE}_left_{left}.wav": "SB_bellring.wav" for left in range(1, 7)}
    | {
        f"{ZONE}_win_{name}.wav": sound
        for sound, names in (
            ("DB_winning_line.wav", [f"Icon{i}" for i in range(6, 10)]),
            ("slots_win.wav", [*(f"Icon{i}" for i in range(1, 6)), "WildCard", "Scatter"]),
        )
        for name in names
    },
    server={
        "Symbols": {"Scatter": {"Weight": 2}},
        "Features": {
            "StickyRespins": {
                "In": "PaidRounds",
                "Symbols": ["Icon9", "WildCard"],
                "Needed": 4,
                "FillsReel": 0,
                "Chance": 0.006,
                "Rounds": 3,
                "NewOnes": 0.07,
                "Pays": "Last",
                "MostBets": 100,
            }
        },
    },
    rules=(
        ("WildCard", "Stands for every symbol but the pot of gold."),
        (
            "Icon9",
            (
                "When unicorns fill the first reel, the others spin three times more. Unicorns and wild cards stay on"
                " them, and the last board pays."
            ),
        ),
        ("Scatter", "Three pots of gold bring eight free spins, and all wins are doubled."),
    ),
)
