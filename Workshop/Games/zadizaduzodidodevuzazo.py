"""Santa's Claws: the factory where presents are made. Claws carry them over the reels. The bonus game is Christmas Eve
at home."""
import math
from functools import partial

from draw import at, rounded, shape, symbol, text
from game_files import CHEER, CLICK, picks
from layouts import (
    CREAM,
    GOLD,
    MIDDLE,
    TITLE,
    Node,
    appear,
    button,
    include,
    label,
    layout,
    menu,
    node,
    page,
    plate,
    scene_page,
    sprite,
    summary,
    timeline,
    title,
)
from motifs import animals, christmas, circle, curve, ellipse, figures, people, scenery, tools, travel, treasures
from motifs.people import person
from sheets import alone, gradients
from signs import ROUNDS, SignMachine, caption
from slot_kit import Game

ZONE, PREFIX = "zadizaduzodidodevuzazo", "VudozEvuvOderudo"
INK = "#2c0c14"
FELT = ("#8af06a", "#1c9c3c", "#04541c")

# ---- Symbols, each in a box of 130 × 130


def helper(draw=person):
    """An elf of the workshop."""
    return draw(
        lady=False,
        skin="rosy",
        face="round",
        hair="short",
        color="red",
        eyes="#3aa04c",
        wears="tunic",
        cloth=FELT,
        edge="#06300c",
        hat="gnome",
        felt=FELT,
        band=("#ffffff", "#d8e4f4"),
        ears="pointed",
        mouth="smile",
        brows="raised",
        turn=0.4,
        tilt=4,
    )


def whole_reindeer():
    """In a box of 240 × 400, as the other figures: from the front, with bells."""

    def leg(x, top, wide, low):
        return shape(
            f"M{x - wide},{top} Q{x - wide * 0.7:.0f},{low - 60} {x - 13},{low - 22} H{x + 13}"
            f" Q{x + wide * 0.7:.0f},{low - 60} {x + wide},{top} Z",
            "url(#coat)",
            INK,
            5,
        ) + shape(f"M{x - 15},{low - 24} H{x + 15} L{x + 19},{low} H{x - 19} Z", "#4c3038", INK, 4.4)

    bells = "".join(
        circle(x, y, 9, "url(#gold)", "#5d2a04", 3) + circle(x - 2, y - 3, 2.4, "#fff", opacity=0.8)
        for x, y in ((70, 236), (94, 251), (120, 256), (146, 251), (170, 236))
    )
    return (
        gradients(coat=("#d8945c", "#a4602c", "#643414"), chest=("#fff4e0", "#f0d0a4", "#c89460"))
        + ellipse(120, 385, 76, 9, "#000", opacity=0.3)
        + leg(66, 300, 20, 370)
        + leg(174, 300, 20, 370)
        + shape("M120,190 Q184,190 186,262 Q186,326 120,332 Q54,326 54,262 Q56,190 120,190 Z", "url(#coat)", INK, 5.4)
        + leg(92, 288, 21, 384)
        + leg(148, 288, 21, 384)
        + shape("M120,214 Q156,220 154,268 Q146,306 120,312 Q94,306 86,268 Q84,220 120,214 Z", "url(#chest)", INK, 3.6)
        + curve("M104,282 l6,10 M120,286 v12 M136,282 l-6,10", "#c89460", 4)
        + curve("M58,226 Q120,276 182,226", INK, 17)
        + curve("M58,226 Q120,276 182,226", "#e0202c", 10)
        + bells
        + at(120, 122, 1.56, animals.reindeer())
    )


def sock(wool=("#ff8a7a", "#e0202c", "#84040e")):
    return gradients(wool=wool) + symbol(
        shape(
            "M38,28 H90 L92,74 Q92,84 102,90 Q122,100 112,116 Q102,128 78,122 L50,112 Q36,106 36,88 Z",
            "url(#wool)",
            INK,
            5,
        )
        + shape(
            "M86,121 Q112,124 114,108 Q112,98 102,91 Q90,102 86,121 Z M36,84 Q52,84 56,112 Q36,108 36,84 Z",
            "#fff6e8",
            INK,
            4,
        )
        + rounded(30, 12, 68, 26, 10, "#fff", INK, 5)
        + curve("M46,18 v14 M60,18 v14 M74,18 v14 M86,18 v14", "#c8d8ec", 3)
        + "".join(circle(x, y, 4, "#fff") for x, y in ((50, 54), (72, 64), (54, 74), (76, 46), (74, 86)))
    )


JAW = "M0,0 Q34,4 40,40 Q42,64 20,82 L12,74 Q24,60 20,44 Q16,24 -2,20 Z"


def jaw():
    """The right one: 60 × 100, hung up at (12, 10)."""
    return (
        gradients(steel=("#ffffff", "#b8c4e0", "#5c6890"))
        + '<g transform="translate(12 10)">'
        + shape(JAW, "url(#steel)", INK, 4.4)
        + curve("M6,6 Q28,12 32,40", "#fff", 4, 0.7)
        + circle(2, 8, 7, "url(#gold)", "#6b3300", 3)
        + "</g>"
    )


def hub():
    """80 × 56: what the jaws hang from."""
    return (
        gradients(hub=("#ff9a8a", "#d8202c", "#7c040e"))
        + rounded(30, 2, 20, 18, 3, "url(#gold)", "#6b3300", 3.4)
        + rounded(8, 14, 64, 30, 12, "url(#hub)", INK, 4.4)
        + "".join(circle(x, 29, 5, "url(#gold)", "#6b3300", 2.4) for x in (20, 40, 60))
        + curve("M16,20 H62", "#fff", 3.4, 0.6)
    )


def claw():
    """With a present, for the lobby."""
    one = f'<g transform="translate(56 18)">{alone(jaw())}</g>'
    return symbol(
        curve("M65,-10 V12", "#4c5474", 9)
        + at(65, 86, 0.66, treasures.gift())
        + one
        + f'<g transform="translate(130 0) scale(-1 1)">{one}</g><g transform="translate(25 -4)">{alone(hub())}</g>'
    )


# ---- Scenes of 1136 × 640, of which a phone shows the middle. What stands there has the places of the layouts


def middle_of(body):
    return f'<g transform="translate(113.6 64) scale(0.8)">{body}</g>'


def gear(x, y, radius, turn=0):
    return (
        f'<g transform="rotate({turn} {x} {y})">'
        + tools.gear(x, y, radius, 12, "url(#brass)", "#3c1c0c", 5)
        + "</g>"
        + circle(x, y, radius * 0.62, "none", "#3c1c0c", 4, 0.5)
        + circle(x, y, radius * 0.24, "#3c1c0c")
    )


def belt(y, *presents):
    """Across the hall."""
    wheels = "".join(
        circle(x, y + 22, 12, "#8c94b4", INK, 4) + circle(x, y + 22, 4, INK) for x in range(-130, 1280, 56)
    )
    return (
        "".join(at(x, y - 65 * size + 3, size, motif) for x, size, motif in presents)
        + rounded(-180, y, 1500, 44, 20, "#3c4468", INK, 5)
        + rounded(-180, y, 1500, 10, 5, "#7c88b8")
        + wheels
    )


BLUE, GREEN, PURPLE = (
    (("#a8e8ff", "#2c84e0", "#0c2c84"), ("#ffffff", "#ffe0e0", "#e89090")),
    (("#c8ff9a", "#2cac44", "#04541c"), ("#ffd0c0", "#f0303c", "#8c0410")),
    (("#e8c8ff", "#9c4ae0", "#44108c"), ("#fffbc0", "#ffc81c", "#c07404")),
)


def factory(game):
    """Snow falls behind its windows."""
    panes = "".join(
        f'<g transform="translate({x} 92)">'
        + shape("M0,200 V70 Q0,0 80,0 Q160,0 160,70 V200 Z", "url(#night)", INK, 7)
        + shape("M4,196 V160 Q50,130 90,154 Q130,140 156,158 V196 Z", "#e4f0ff", "#84a4d4", 3)
        + curve("M80,0 V200 M0,84 H160", INK, 6)
        + "".join(circle(14 + (i * 47) % 132, 24 + (i * 31) % 130, 3, "#fff") for i in range(14))
        + "</g>"
        for x in (20, 956)
    )
    bricks = " ".join(f"M{(row % 2) * 45 + x - 45},{row * 34} h70" for row in range(16) for x in range(0, 1226, 90))
    pipes = (
        curve("M-200,60 H300 Q330,60 330,90 V300 M1340,60 H836 Q806,60 806,90 V300", "#3c1c0c", 30)
        + curve("M-200,60 H300 Q330,60 330,90 V300 M1340,60 H836 Q806,60 806,90 V300", "#d88c3c", 21)
        + curve("M-200,54 H300 Q336,54 336,90 V300 M1340,54 H836 Q800,54 800,90 V300", "#ffd8a0", 5, 0.8)
    )
    return (
        gradients(
            brick=("#b04c44", "#74242c", "#44101c"),
            night=("#1c2c6c", "#4c6cc0"),
            brass=("#ffe08a", "#d8902c", "#84480c"),
        )
        + '<rect width="1136" height="640" fill="url(#brick)"/>'
        + curve(bricks, "#ffb8a0", 3, 0.16)
        + middle_of(
            panes
            + pipes
            + gear(566, 190, 110)
            + gear(700, 110, 62, 12)
            + gear(430, 100, 54, 8)
            + belt(
                446,
                (90, 0.8, treasures.gift()),
                (232, 0.62, animals.bear()),
                (900, 0.7, treasures.gift(*BLUE)),
                (1046, 0.8, travel.locomotive()),
            )
            + belt(
                572,
                (60, 0.9, treasures.gift(*GREEN)),
                (186, 0.7, christmas.gingerbread()),
                (330, 0.8, treasures.gift(*PURPLE)),
                (800, 0.8, treasures.gift(*GREEN)),
                (950, 0.72, christmas.candy_canes()),
                (1080, 0.9, treasures.gift()),
            )
            + scenery.lights(96, 40)
        )
    )


def room(game=None):
    """With a tree, and a fire for who comes down the chimney."""
    paper = "".join(f'<path d="M{x},0 h30 v470 h-30 Z" fill="#fff" opacity="0.07"/>' for x in range(10, 1136, 60))
    window = (
        rounded(486, 90, 190, 210, 8, "url(#night)", INK, 8)
        + shape("M492,294 V250 Q560,222 610,246 Q650,236 670,252 V294 Z", "#e4f0ff", "#84a4d4", 3)
        + "".join(circle(500 + (i * 53) % 166, 104 + (i * 37) % 130, 3, "#fff") for i in range(16))
        + curve("M581,92 V298 M488,190 H674", INK, 7)
        + rounded(470, 296, 222, 18, 5, "#fff6e8", INK, 5)
    )
    curtains = "".join(
        f'<g transform="translate({x} 0) scale({s} 1)">'
        + shape("M0,76 H74 Q60,190 8,312 H-6 Q-2,190 0,76 Z", "url(#velvet)", INK, 5)
        + "</g>"
        for x, s in ((470, 1), (692, -1))
    )
    bricks = " ".join(f"M{50 + (row % 2) * 34 + x},{220 + row * 32} h52" for row in range(8) for x in range(0, 260, 68))
    fire = shape(
        (
            "M150,470 Q130,420 160,390 Q164,420 180,414 Q172,370 204,336 Q206,380 226,388 Q232,360 248,352 Q246,390"
            " 262,410 Q276,440 258,470 Z"
        ),
        "#ff8a1c",
        "#a82c04",
        4,
    ) + shape("M172,470 Q166,436 190,416 Q198,430 206,420 Q222,440 232,426 Q244,450 236,470 Z", "#ffe27a")
    hearth = (
        rounded(40, 210, 330, 268, 6, "url(#brick)", INK, 7)
        + curve(bricks, "#ffc8a8", 3, 0.3)
        + shape("M112,478 V360 Q112,290 206,290 Q300,290 300,360 V478 Z", "#1c0810", INK, 7)
        + circle(206, 420, 120, "url(#glow)")
        + fire
        + rounded(22, 180, 366, 34, 6, "url(#wood)", INK, 6)
    )
    tree = f'<g transform="translate(748 60) scale(2.1)">{alone(christmas.tree())}</g>' + "".join(
        circle(748 + 2.1 * x, 60 + 2.1 * y, 26, "url(#glow)")
        + circle(
            748 + 2.1 * x, 60 + 2.1 * y, 11, ("#ff4a4a", "#ffd84a", "#4ae06a", "#5ab8ff", "#ff8af0")[i % 5], INK, 3
        )
        for i, (x, y) in enumerate(christmas.BAUBLES)
    )
    return (
        gradients(
            wall=("#4c8c74", "#2c6454", "#18443c"),
            floor=("#b8703c", "#7c4020", "#4c2410"),
            night=("#1c2c6c", "#4c6cc0"),
            velvet=("#ff7a6a", "#c8202c", "#6c0410"),
            brick=("#c8645a", "#8c343c", "#541420"),
            wood=("#e8a860", "#a8602c", "#643010"),
        )
        + '<rect width="1136" height="640" fill="url(#wall)"/>'
        + paper
        + '<rect y="440" width="1136" height="200" fill="url(#floor)"/>'
        + curve("M0,440 H1136", INK, 7)
        + curve("M0,490 H1136 M0,550 H1136", "#3c1c0c", 3, 0.5)
        + middle_of(
            window
            + curtains
            + ellipse(590, 566, 330, 52, "#a8202c", INK, 5)
            + ellipse(590, 566, 290, 40, "none", "#ffd84a", 5)
            + (
                f'<g transform="translate(74 0)">{hearth}{at(92, 148, 0.62, christmas.candy_canes())}'
                f"{at(322, 150, 0.6, christmas.gingerbread())}</g>"
            )
            + tree
        )
        + scenery.lights(84, 40)
    )


# ---- The machine

BOXES = {"phone": (184, 134, 768, 336), "tablet": (140, 158, 744, 420)}
RAILS = {"phone": (568, 543), "tablet": (512, 652)}
HANDS = {"phone": (-300, 0, 300), "tablet": (-270, 0, 270)}
DISPLAYS = {"phone": 513, "tablet": 622}
SCREEN = 0.82
SHIFTING = ["Icon9", "Icon8", "Icon7", "Icon6"]


def rail():
    """820 × 26, with lamps."""
    return (
        gradients(steel=("#e8ecfc", "#8c98c0", "#4c5880"))
        + rounded(3, 3, 814, 20, 9, "url(#steel)", INK, 4.4)
        + curve("M14,8 H806", "#fff", 3, 0.7)
        + "".join(circle(x, 14, 4, "url(#gold)", "#6b3300", 2) for x in range(30, 800, 40))
    )


def screen():
    """230 × 84."""
    return (
        gradients(case=("#ffe08a", "#e09a1c", "#8c4c04"), glass=("#1c4474", "#0c2044", "#143868"))
        + rounded(3, 3, 224, 78, 14, "url(#case)", INK, 5)
        + rounded(14, 13, 202, 58, 8, "url(#glass)", INK, 4)
        + curve("M24,22 H120", "#8ce0ff", 4, 0.5)
    )


def socket():
    """70 × 70: a place on the panel."""
    return circle(35, 35, 32, "url(#darkGold)", INK, 4) + circle(35, 35, 25, "#2c1030", "#ffe27a", 2.4)


def desk():
    """130 × 70, with the button that starts the reels."""
    return (
        gradients(case=("#ff9a8a", "#c8202c", "#6c0410"))
        + shape("M8,66 L20,22 H110 L122,66 Z", "url(#case)", INK, 5)
        + ellipse(65, 24, 30, 9, "url(#gold)", "#6b3300", 3.4)
        + "".join(
            circle(x, 48, 5, c, INK, 2.4)
            for x, c in ((34, "#8af06a"), (52, "#ffd84a"), (78, "#5ab8ff"), (96, "#ff8af0"))
        )
    )


SWAY = {"rotation": [(0, 0), (0.3, 4, "sineInOut"), (0.9, -4, "sineInOut"), (1.2, 0, "sineInOut")]}
OPEN, SHUT = 24, -8


def hand():
    """It hangs from its origin. At rest it is above the rail."""

    def jaws(open_at, end):
        return {
            "ArmCarryingEmpty": (OPEN, OPEN),
            "ArmPick": (OPEN, SHUT),
            "ArmCarrying": (SHUT, SHUT),
            "ArmPut": (SHUT, OPEN),
            "ArmEnd": (OPEN, SHUT),
            "ArmStart": (SHUT, OPEN),
        }

    def side(sign):
        turns = {
            name: {
                "rotation": [(0, sign * a), (0.4 if a != b else 0, sign * b, "inOut 2")] if a != b else [(0, sign * a)]
            }
            for name, (a, b) in jaws(0, 0).items()
        }
        return sprite(f"{ZONE}/jaw.png", (sign * 12, -36), anchor=(0.2, 0.9), scale=(sign, 1), during=turns)

    seen = {
        "ArmCarryingEmpty": [(0, False)],
        "ArmPick": [(0, False), (0.25, True)],
        "ArmCarrying": [(0, True)],
        "ArmPut": [(0, True), (0.25, False)],
        "ArmStart": [(0, False)],
        "ArmEnd": [(0, False)],
        "Default Timeline": [(0, False)],
    }
    away, down = 90, 0
    moves = {
        "Default Timeline": {"visible": [(0, False)]},
        "ArmStart": {"position": [(0, 0, away), (0.4, 0, down, "backOut 1.2")]},
        "ArmEnd": {"position": [(0, 0, down), (0.35, 0, away, "sineIn")]},
        "ArmCarryingEmpty": SWAY,
        "ArmCarrying": SWAY,
    }
    body = node(
        node(
            size=(100, 100),
            anchor=(0.5, 0.5),
            at=(0, -84),
            tag=1,
            during={name: {"visible": frames} for name, frames in seen.items()},
        ),
        side(-1),
        side(1),
        sprite(f"{ZONE}/hub.png", (0, -22)),
        at=(0, 0),
        visible=False,
        tag=1,
        during={name: {"visible": [(0, True)]} | moves.get(name, {}) for name in seen},
    )
    lengths = {
        "Default Timeline": 0.1,
        "ArmStart": 0.4,
        "ArmCarryingEmpty": 1.2,
        "ArmPick": 0.5,
        "ArmCarrying": 1.2,
        "ArmPut": 0.5,
        "ArmEnd": 0.4,
    }
    return layout(
        "A claw.",
        body,
        size=(0, 0),
        timelines=[
            timeline(name, seconds, next=name if name.startswith("ArmCarrying") else None)
            for name, seconds in lengths.items()
        ],
    )


def panel_entry():
    return layout(
        "A symbol that shifts.",
        node(
            sprite(f"{ZONE}/socket.png", (0, 0)),
            sprite(f"{ZONE}/{PREFIX}Icon9.png", (0, 0), tag=1),
            at=(0, 0),
            scale=0,
            tag=1,
            during={
                "Appear": appear(),
                "Hide": {"scale": [(0, 1), (0.3, 0, "sineIn")]},
            },
        ),
        size=(0, 0),
        timelines=[timeline("Appear", 0.4), timeline("Hide", 0.3)],
    )


def starter():
    """Santa hits the button."""
    hop = {
        "Default Timeline": {
            "position": [(0, 0, 24), (0.2, 0, 44, "sineOut"), (0.4, 0, 14, "sineIn"), (0.7, 0, 24, "sineOut")],
            "rotation": [(0, 0), (0.2, -6), (0.4, 5), (0.7, 0)],
        }
    }
    return layout(
        "Santa starts the reels.",
        sprite(f"{ZONE}/santa.png", (0, 24), during=hop),
        sprite(f"{ZONE}/desk.png", (0, -48)),
        sprite(
            f"{ZONE}/button.png",
            (0, -22),
            during={"Default Timeline": {"position": [(0, 0, -22), (0.35, 0, -22), (0.42, 0, -29), (0.6, 0, -22)]}},
        ),
        size=(0, 0),
        timelines=[timeline("Default Timeline", 0.7)],
    )


def front(device):
    x, y = RAILS[device]
    side = {"phone": 1050, "tablet": 958}[device]
    return [
        sprite(f"{ZONE}/rail.png", (x, y + 6), scale=(1 if device == "phone" else 0.95, 1)),
        node(
            sprite(f"{ZONE}/screen.png", (0, 0)),
            node(size=(200, 56), anchor=(0.5, 0.5), at=(0, 0), tag=1),
            at=(x, DISPLAYS[device]),
            scale=SCREEN,
            tag=52,
        ),
        node(tag=50),
        node(*(include(f"{ZONE}_hand.ccbi", (x + across, y)) for across in HANDS[device]), tag=51),
        node(
            *(include(f"{ZONE}_panel_entry.ccbi", (side, 410 - 76 * place)) for place in range(len(SHIFTING))), tag=53
        ),
    ]


def behind(device):
    x, _ = RAILS[device]
    return [
        sprite(f"{ZONE}/screen.png", (x, BOXES[device][1] + 250), scale=SCREEN, tag=60),
        node(at=(x, DISPLAYS[device] + 14), tag=61),
    ]


def beside(device):
    return [
        include(
            f"{ZONE}_starter.ccbi",
            (84, 250) if device == "phone" else (56, 260),
            scale=1 if device == "phone" else 0.74,
            tag=41,
        )
    ]


# ---- What the claws bring


def reward(about, *parts, timelines=("Default Timeline",), seconds=1):
    """Around the middle of 200 × 200."""
    return layout(
        f"{about}.",
        node(*parts, at=(100, 100), tag=10),
        size=(200, 200),
        timelines=[
            timeline(name, seconds, next=name if name in ("Default Timeline", "Hanging") else None)
            for name in timelines
        ],
    )


PULSE = {"scale": [(0, 1), (0.5, 1.06, "sineInOut"), (1, 1, "sineInOut")]}
DEFAULT = reward(
    "What may come; written while the reels spin",
    sprite(f"{ZONE}/question.png", (0, 0), during={"Default Timeline": PULSE}),
)
ELF = reward(
    "More free spins",
    sprite(
        "rays.png",
        (0, 0),
        scale=0.5,
        opacity=0,
        during={
            "RewardPresented": {"opacity": [(0, 0), (0.3, 255), (1.6, 255), (1.9, 0)], "rotation": [(0, 0), (2, 80)]}
        },
    ),
    sprite(
        f"{ZONE}/{PREFIX}Icon9.png",
        (0, 20),
        scale=1.1,
        during={
            "Default Timeline": {"scale": [(0, 1.1), (0.5, 1.17, "sineInOut"), (1, 1.1, "sineInOut")]},
            "RewardPresented": {"scale": [(0, 1.1), (0.3, 1.45, "backOut 2"), (1.6, 1.45), (1.9, 0, "sineIn")]},
        },
    ),
    node(
        plate((196, 44), (0, -62)),
        label("", 25, (0, -61), GOLD, tag=25),
        tag=25,
        during={"RewardPresented": {"visible": [(0, False)]}},
    ),
    timelines=("Default Timeline", "RewardPresented"),
    seconds=2,
)
ELF_TEXT = reward(
    "The words to it",
    node(plate((192, 48), (0, -78)), label("", 27, (0, -77), GOLD, tag=25), tag=25),
    timelines=("Default Timeline", "RewardPresentedAfter"),
)
MULTIPLIER = reward(
    "The bet, many times",
    sprite("rays.png", (0, 0), scale=0.6, during={"Default Timeline": {"rotation": [(0, 0), (1, 30)]}}),
    sprite(f"{ZONE}/gift.png", (0, 6), scale=1.25),
    label("", 62, (0, 20), "#ffffff", font=TITLE, stroke=6, tag=21),
    plate((156, 38), (0, -64)),
    label("", 23, (0, -63), GOLD, tag=25),
)
HANGING = reward(
    "Santa on a claw",
    sprite(f"{ZONE}/{PREFIX}WildCard.png", (0, 40), anchor=(0.5, 0.8), scale=1.3, during={"Hanging": SWAY}),
    timelines=("Default Timeline", "Hanging"),
    seconds=1.2,
)
INTRO = layout(
    "How the claws work.",
    plate((780, 430), MIDDLE),
    title("Santa's Claws", (568, 482), size=60),
    *(
        sprite(f"{ZONE}/{name}.png", (x, 372), scale=0.95)
        for x, name in ((328, f"{PREFIX}WildCard"), (568, "claw"), (808, "gift"))
    ),
    *(label(f"{ZONE}_intro_{i + 1}", 20, (328 + 240 * i, 258), width=216) for i in range(3)),
    menu(button("plate", (568, 160), "PLAY", size=(250, 56), states=(), scale=1.1, tag=1), tag=2),
    timelines=[timeline("Default Timeline", 0.5)],
)

# ---- The bonus game

COLORS = (
    ("#ff8a7a", "#e0202c", "#84040e"),
    ("#8af06a", "#1c9c3c", "#04541c"),
    ("#a8e4ff", "#2a90e8", "#0c3c94"),
    ("#ffe08a", "#f0a01c", "#a85404"),
    ("#e4b8ff", "#8c44e0", "#3c1084"),
)


def socks():
    """Three, four or five of them hang side by side."""

    def places(count):
        return [568 + 150 * (i - (count - 1) / 2) for i in range(count)]

    def moves(i, y):
        return {
            f"{count}_socks": {
                "position": [(0, places(count)[i] if i < count else 568, y)],
                "visible": [(0, i < count)],
            }
            for count in (3, 4, 5)
        }

    buttons = menu(
        *(button(f"{ZONE}/sock{i}", (568, 296), tag=i + 1, scale=1.25, during=moves(i, 296)) for i in range(5)), tag=1
    )
    labels = node(
        *(label("", 56, (568, 292), GOLD, stroke=5, tag=i + 1, opacity=0, during=moves(i, 292)) for i in range(5)),
        tag=2,
    )
    return layout(
        "The socks above the fire.",
        curve_line(),
        buttons,
        labels,
        timelines=[timeline(f"{count}_socks", 0.1) for count in (3, 4, 5)],
    )


def curve_line():
    return sprite(f"{ZONE}/garland.png", (568, 390))


def garland():
    """820 × 60."""
    return (
        curve("M6,14 Q410,70 814,14", "#04300c", 16)
        + curve("M6,14 Q410,70 814,14", "#2cac44", 9)
        + "".join(
            circle(
                20 + 60 * i,
                16 + 27 * math.sin(math.pi * (i + 0.2) / 13.4),
                9,
                ("#ff4a4a", "#ffd84a", "#5ab8ff")[i % 3],
                INK,
                3,
            )
            for i in range(14)
        )
    )


PLACES = [(568, 62), (448, 62), (688, 62), (508, 146), (628, 146), (328, 62), (808, 62), (388, 146), (748, 146)]


def present():
    """It jumps open, and something comes out."""
    opens = {"OpenPresentTimeline": 0.6, "OpenPresentElfTimeline": 1.6, "OpenPresentReindeerTimeline": 1.6}
    glow = {name: {"scale": [(0, 0), (0.35, 2.4, "sineOut"), (seconds, 0)]} for name, seconds in opens.items()}

    def guest(name, picture):
        return sprite(
            f"{ZONE}/{picture}.png",
            (0, 10),
            scale=0,
            during={
                name: {
                    "scale": [(0, 0), (0.3, 0), (0.7, 1.1, "backOut 2"), (1.6, 1.1)],
                    "position": [(0, 0, 0), (0.3, 0, 0), (0.7, 0, 30, "out 2")],
                }
            },
        )

    return layout(
        "A present.",
        sprite("glow.png", (0, 0), scale=0, during=glow),
        sprite(
            f"{ZONE}/gift.png",
            (0, 0),
            scale=0.78,
            during={name: {"scale": [(0, 0.78), (0.15, 0.92, 0.62), (0.35, 0, "sineIn")]} for name in opens},
        ),
        guest("OpenPresentElfTimeline", f"{PREFIX}Icon9"),
        guest("OpenPresentReindeerTimeline", f"{PREFIX}Icon8"),
        size=(0, 0),
        timelines=[timeline("Bonus Default", 0.1)] + [timeline(name, seconds) for name, seconds in opens.items()],
    )


def presents():
    """So many fall from the tree."""

    def fall(i, x, y):
        late = 0.12 * i
        return {
            f"{count}_presents": {
                "position": (
                    [(0, 920, 420), (late, 920, 420), (late + 0.55, x, y, "bounceOut")]
                    if i
                    else [(0, 920, 420), (0.55, x, y, "bounceOut")]
                ),
                "visible": [(0, i < count)],
            }
            for count in range(1, 10)
        }

    return layout(
        "Presents.",
        *(
            node(
                include(f"{ZONE}_bonus_present.ccbi", tag=1),
                at=place,
                tag=i + 1,
                z=2 - place[1] // 100,
                during=fall(i, *place),
            )
            for i, place in enumerate(PLACES)
        ),
        timelines=[timeline(f"{count}_presents", 1.7) for count in range(1, 10)],
    )


def prize():
    return layout(
        "What was in it.",
        label(
            "",
            34,
            (0, 0),
            GOLD,
            stroke=4,
            tag=1,
            during={
                "Bonus Default": {
                    "scale": [(0, 0), (0.3, 0), (0.7, 1, "backOut 2")],
                    "position": [(0, 0, -10), (0.7, 0, 10, "out 2")],
                }
            },
        ),
        size=(0, 0),
        timelines=[timeline("Bonus Default", 0.7)],
    )


def visitors():
    """Down the chimney and over to the tree, which he shakes. He leaves in small jumps."""
    way = {
        "position": [
            (0, 280, 420),
            (0.5, 280, 262, "bounceOut"),
            (0.9, 280, 262),
            (1.2, 490, 360, "sineOut"),
            (1.6, 700, 252, "sineIn"),
            (1.75, 724, 252),
            (1.9, 700, 252),
            (2.05, 724, 252),
            (2.2, 700, 252),
            (2.6, 700, 252),
            (2.7, 800, 284, "sineOut"),
            (2.8, 900, 252, "sineIn"),
            (2.9, 1000, 284, "sineOut"),
            (3, 1100, 252, "sineIn"),
            (3.1, 1200, 284, "sineOut"),
            (3.2, 1300, 252, "sineIn"),
        ],
        "rotation": [
            (0, 0),
            (0.9, 0),
            (1.2, 8),
            (1.6, 0),
            (1.75, 7),
            (1.9, -5),
            (2.05, 7),
            (2.2, 0),
            (2.6, 0),
            (2.7, 8),
        ],
        "scale": [(0, 0.3), (0.5, 0.72), (3.2, 0.72)],
    }
    names = ("Santa Falls", "whole_santa"), ("Elf Falls", "whole_elf"), ("Reindeer Falls", "whole_reindeer")
    return layout(
        "Who comes down the chimney.",
        *(
            sprite(
                f"{ZONE}/{picture}.png",
                (280, 420),
                visible=False,
                during={name: way | {"visible": [(0, True), (3.2, False)]}},
            )
            for name, picture in names
        ),
        timelines=[timeline(name, 3.2) for name, _ in names],
    )


FLICKER = layout(
    "The fire.",
    sprite(
        "glow.png",
        (280, 220),
        scale=5,
        during={"Bonus Default": {"opacity": [(0, 90), (0.4, 200), (0.7, 120), (1.1, 220), (1.5, 90)]}},
    ),
    timelines=[timeline("Bonus Default", 1.5, next="Bonus Default")],
)
HELLO = page(
    plate((800, 116), (568, 480)),
    title("pick_bonus_title", (568, 498), size=54),
    label("pick_bonus_rules", 24, (568, 448), width=760),
    include(f"{ZONE}_bonus_socks.ccbi", tag=1),
)
GAME_PAGE = page(
    node(include(f"{ZONE}_bonus_fire.ccbi"), name="BackgroundAnimationsContainer"),
    include(f"{ZONE}_bonus_visitors.ccbi", name="PersonFallInRoomContainer", z=2),
    include(f"{ZONE}_bonus_presents.ccbi", name="PresentsAnimationContainer", z=1),
    menu(
        *(
            Node("MenuItem", size=(96, 96), anchor=(0.5, 0.5), position=place, tag=i + 1)
            for i, place in enumerate(PLACES)
        ),
        name="PresentsSelectionMenu",
    ),
    node(
        *(include(f"{ZONE}_bonus_prize.ccbi", place, tag=i + 1) for i, place in enumerate(PLACES)),
        name="PresentsLabelsContainer",
        z=3,
    ),
    plate((240, 50), (290, 526)),
    label("0", 32, (290, 527), CREAM, name="TotalWinLabelTagPath"),
    plate((240, 50), (846, 526)),
    label("Presents", 20, (816, 526)),
    label("0", 32, (910, 527), CREAM, tag=601),
)
BONUS = layout(
    "Christmas Eve. Its pages are the room, the socks, the presents and the summary.",
    scene_page(f"{ZONE}_room.png"),
    HELLO,
    GAME_PAGE,
    summary(700, 701, 702, 704),
)
STEPS = picks([2, 3, 4, 5], [5, 10, 10, 15, 20, 25, 30, 40, 50, 75, 100, 150], more_picks=[2, 3])

# ---- The game

BELL, MOTOR = "SB_bellring.wav", "slots_reels.wav"
SOUNDS = {
    "vudozevuvoderudo_sfx_Welcome_Popup.wav": CHEER,
    "vudozevuvoderudo_sfx_Sock_pick.wav": CLICK,
    f"{ZONE}_SantaBonusWelcome.wav": BELL,
    "vudozevuvoderudo_sfx_Santa_jumps.wav": "SB_slot_bounce.wav",
    "vudozevuvoderudo_sfx_Helper_jumps_from_the_fire.wav": "QZ_congrats.wav",
    "vudozevuvoderudo_sfx_Presents_fall_from_tree.wav": "DB_sparkle_animation.wav",
    "vudozevuvoderudo_sfx_Open_present.wav": "coins.wav",
    "vudozevuvoderudo_sfx_Summary_Popup.wav": "Gift_Level_Up.wav",
    "vudozevuvoderudo_sfx_Summary_Popup_counter.wav": "SB_collect.wav",
    "vudozevuvoderudo_sfx_Summary_Popup_Close.wav": CLICK,
    "vudozevuvoderudo_BonusBackgroundSnd.mp3": "Music/bonus_game.ogg",
}
GAME = Game(
    PREFIX,
    "Santa's Claws",
    ("#ffe0a0", "#c8342c", "#4c0c1c"),
    [helper, animals.reindeer, travel.locomotive, christmas.gingerbread, christmas.candy_canes],
    wild=people.santa,
    scatter=treasures.gift,
    bonus=sock,
    icon=claw,
    scene=factory,
    backgrounds={"room": room},
    room={"phone": (0, 670)},
    machine=SignMachine(
        {"phone": ((568, 112), 0.82), "tablet": ((512, 151), 0.8)},
        front,
        beside,
        box=BOXES["phone"],
        tablet=BOXES["tablet"],
        draws_lines=True,
        behind=behind,
    ),
    settings={
        "Game": {
            "MatrixStateCompletionActions": ["WinningLinesAnimation", "UpdateWinValue"],
            "MatrixStateTransitionActions": ["RespinTwist", "NextMatrixState", "RespinTwistEnd"],
            "RoundPreCompletionActions": ["ShiftingWild", "ShiftingDisplay", "ShiftingSymbolsSpecial"],
            "InfoLayer": {"TagPaths": SignMachine.INFO},
            "Line": {"LineMarginFromSlotMachineInIcons": 0.5},
            "Popup": {
                "WelcomePopupKeyForUserDefault": f"{ZONE}_intro_seen",
                "WelcomePopupInterfaceFile": f"{ZONE}_intro.ccbi",
                f"{PREFIX}IntroPopup": {"PlayButtonTagPath": "2,1"},
            },
            "SlotMachine": {"StartScatterRoundDelay": 0.4},
            "Shifting": {
                "GuiTag": {
                    "LayerArmCCB": "51",
                    "ContainerForIcon": "1,1",
                    "LayerArmDisplayCCB": "52",
                    "LayerArmDisplayContainer": "1",
                    "LayerArmDisplayCCBbg": "60",
                    "LayerArmDisplayCCBbg2": "61",
                    "LayerPanelIconCCBScatter": "53",
                    "LayerPanelIconCCBIconInsideTagPath": "1,1",
                    "SantaCCB": "41",
                },
                "Wires": {
                    "WireContainer": "50",
                    "WireColor": "5c6890ff",
                    "WireThickness": 8.0,
                    "WireOffsetInitial": (-4, 6),
                    "WireFixedVertical": 6.0,
                },
                "ArmCorrections": {
                    "HandOffsetInIcons": (0, 0.72),
                    "ContainerForIconInsidePosition": (0.5, 0.5),
                    "ContainerForIconInsideScale": (0.8, 0.8),
                    "Speed": 7.0,
                    "SpeedReturn": 11.0,
                    "ArmContainerForIconInsideScale": (1.3, 1.3),
                    "ArmContainerForIconInsideScaleMultiplier": (1.1, 1.1),
                    "DisplayContainerForIconInsideScaleScatter": (0.6, 0.6),
                    "DisplayContainerForIconInsideScaleMultiplier": (0.6, 0.6),
                },
                "Display": {"DisplayAppearTime1": 0.5, "DisplayAppearTime2": 0.3},
                "IconsAllowedModeScatter": [f"{PREFIX}{name}" for name in SHIFTING],
                "PanelIconSize": (46, 46),
                "ShiftingSatantaCCBName": f"{ZONE}_hanging",
                "ShiftingWildSantaVODelay": 0.2,
                "ShiftingSantaAnimationGet": f"frames:10, frameRate:20 @{ZONE}/moving/WildCard_%02d.png",
                "ShiftingSantaAnimationGetTime": 0.5,
                "Sound": {
                    "FXArmMove1": "SB_electric.wav",
                    "FXArmMove2": MOTOR,
                    "FXArmMove3": MOTOR,
                    "FXArmGet": CLICK,
                    "FXArmPut": "slots_reel_stop.wav",
                    "FXSantaGet": BELL,
                    "FXDisplayIconAppearScatter": "SB_collect.wav",
                    "FXScatterExtraRoundSound": CHEER,
                },
            },
            "Audio": {
                "sound for enter game": BELL,
                "sound for enter scatter": CHEER,
                "sound for enter free spins": CHEER,
            },
        },
        "Bonus": {
            "Timelines": {
                "BonusDefaultTimeline": "Bonus Default",
                "SantaFallTimelineName": "Santa Falls",
                "ElfFallTimelineName": "Elf Falls",
                "ReindeerFallTimelineName": "Reindeer Falls",
                "BonusPresentsFormatTimeline": "%lld_presents",
            }
            | {name: name for name in ("OpenPresentTimeline", "OpenPresentElfTimeline", "OpenPresentReindeerTimeline")},
            "TagPaths": {
                name: GAME_PAGE.path(name)
                for name in (
                    "BackgroundAnimationsContainer",
                    "PersonFallInRoomContainer",
                    "PresentsAnimationContainer",
                    "PresentsSelectionMenu",
                    "PresentsLabelsContainer",
                    "TotalWinLabelTagPath",
                )
            }
            | {
                "PresentCCBTagPath": "1",
                "LivesLabelTagPath": "1",
                "LivesSelectionContainerCCB": "1",
                "LivesSelectionSocksMenu": "1,1",
                "SocksLabelsContainer": "1,2",
            },
            "AnimationParameters": {"CharacterFallAnimationDuration": 3.6},
        },
    },
    weights={"WildCard": 1.6, "Scatter": 2.4, "Bonus": 2.4},
    server={
        "Symbols": {"WildCard": {"Reels": [2]}},
        "Features": {
            "Santas": {"Kind": "ChangingCells", "Trigger": "WildCard", "Chance": 0.5, "Count": [1, 3]},
            "SymbolShifts": {"From": [3, 4], "Count": [1, 3], "Chance": 0.08},
            "Rewards": {
                "Kind": "Fortune",
                "In": "FreeRounds",
                "Chance": 0.2,
                "IsCountedByGame": True,
                "Rewards": [
                    {"Type": "Scatter", "Value": 1, "Weight": 4},
                    {"Type": "Scatter", "Value": 2, "Weight": 2},
                    {"Type": "TotalBetMultiplier", "Value": 2, "Weight": 4},
                    {"Type": "TotalBetMultiplier", "Value": 5, "Weight": 1},
                ],
            },
        },
    },
    lobby={"ZoneData": {"ShiftingWildSymbolsReelLocations": [2]}},
    bonus_steps=STEPS,
    files={
        "hand.ccbi": hand(),
        "panel_entry.ccbi": panel_entry(),
        "starter.ccbi": starter(),
        "caption.ccbi": caption("Santa's Claws"),
        "rounds.ccbi": ROUNDS,
        "reward_default.ccbi": DEFAULT,
        "reward_elf.ccbi": ELF,
        "reward_elf_text.ccbi": ELF_TEXT,
        "multiplier_popup.ccbi": MULTIPLIER,
        "hanging.ccbi": HANGING,
        "intro.ccbi": INTRO,
        "bonus.ccbi": BONUS,
        "bonus_socks.ccbi": socks(),
        "bonus_present.ccbi": present(),
        "bonus_presents.ccbi": presents(),
        "bonus_prize.ccbi": prize(),
        "bonus_visitors.ccbi": visitors(),
        "bonus_fire.ccbi": FLICKER,
    },
    pictures={
        f"{ZONE}/{name}.png": picture
        for name, picture in (
            {
                "jaw": (60, 100, jaw),
                "hub": (80, 56, hub),
                "rail": (820, 26, rail),
                "screen": (230, 84, screen),
                "socket": (70, 70, socket),
                "desk": (130, 70, desk),
                "button": (60, 24, lambda: ellipse(30, 12, 24, 10, "url(#redBall)", INK, 4)),
                "santa": (130, 130, people.santa),
                "claw": (130, 130, claw),
                "whole_santa": (240, 400, lambda: people.santa(partial(figures.standing, arms=("wave", "hip")))),
                "whole_elf": (240, 400, lambda: helper(partial(figures.standing, arms=("aside", "wave")))),
                "whole_reindeer": (240, 400, whole_reindeer),
                "gift": (130, 130, treasures.gift),
                "question": (130, 130, lambda: symbol(text(65, 106, 110, "?", "url(#gold)", "#2c1004", 12))),
                "garland": (820, 60, garland),
            }
            | {f"sock{i}": (130, 130, lambda color=color: sock(color)) for i, color in enumerate(COLORS)}
            | {f"sock{i}_pressed": f"{ZONE}/sock{i}.png" for i in range(5)}
        ).items()
    },
    sounds=SOUNDS,
    texts={
        "pick_bonus_title": "Christmas Eve",
        "pick_bonus_rules": "Pick a sock. It tells how many presents you may open.",
        f"{PREFIX}_Bonus_Multiplier": "x%lld",
        f"{ZONE}_shifting_special_elf_message_format_one": "%d extra spin",
        f"{ZONE}_shifting_special_elf_message_format_many": "%d extra spins",
        f"{ZONE}_intro_1": "Santa is wild. Claws carry more of him onto the reels.",
        f"{ZONE}_intro_2": "They also bring you symbols that you need.",
        f"{ZONE}_intro_3": "In free spins the display has presents for you.",
    },
    rules=(
        (
            "WildCard",
            (
                "Santa stands for every symbol but those on their signs. He comes on the middle reel, and claws put"
                " more of him onto the others."
            ),
        ),
        (
            "Scatter",
            (
                "Three presents bring eight free spins, and all wins are doubled. The display brings extra spins and"
                " coins, and symbols on the panel shift whenever they can."
            ),
        ),
        ("Bonus", "Three socks lead to Christmas Eve, with a room full of presents."),
    ),
)
