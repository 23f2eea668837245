"""Melon Tumble: melons stand two rows high, topple onto the next reel, and new fruits fall into the gaps."""
import math

from draw import at, bell, cherries, diamond, lemon, plum, seven, shape, star, symbol
from game_files import Machine, Replaced
from layouts import button, include, label, layout, menu, node, plate, sprite, timeline, title
from motifs import around, circle, curve, ellipse, fruits, scenery
from sheets import Placed, alone, gradients
from signs import MORE_ROUNDS
from slot_kit import FRAMES, Game, emblem, medal

ZONE, FILE, EDGE = "zivovadoviva", "ZivovAdoviva", "#0c3414"
CELL = 160, 133
CANVAS = 480, 400  # three cells by three, around the one of the melon's foot

# ---- The melon, 130 × 256 when it stands


def tall_melon(face="calm"):
    """It has a face, which tells what it is going to do."""
    stripes = "".join(curve(f"M65,8 Q{65 + x},128 65,248", "#1c6c24", 11, 0.75) for x in (-98, -52, 0, 52, 98))
    wide = 11 if face == "afraid" else 8
    eyes = "".join(
        ellipse(x, 96, wide, wide + 3, "#fff", EDGE, 3.4)
        + circle(x + 1, 98, 5, "#14101c")
        + circle(x + 3, 95, 1.8, "#fff")
        for x in (44, 86)
    )
    mouth = (
        ellipse(65, 136, 11, 14, "#7b0c20", EDGE, 3.4) if face == "afraid" else curve("M44,128 Q65,148 86,128", EDGE, 5)
    )
    return alone(
        gradients(rind=("#c8f48c", "#4cb83c", "#14682c"))
        + '<g transform="translate(-13 0) scale(1.2 1)">'
        + symbol(
            shape("M65,6 Q124,14 124,128 Q124,242 65,250 Q6,242 6,128 Q6,14 65,6 Z", "url(#rind)", EDGE, 5)
            + '<clipPath id="hull"><path d="M65,6 Q124,14 124,128 Q124,242 65,250 Q6,242 6,128 Q6,14 65,6 Z"/>'
            '</clipPath><g clip-path="url(#hull)">'
            + stripes
            + "</g>"
            + curve("M65,8 Q60,-2 72,-4", "#6b4a1c", 7)
            + ellipse(34, 62, 9, 24, "#fff", opacity=0.55, turn=14)
            + eyes
            + mouth
            + "".join(ellipse(x, 118, 9, 6, "#ff6a6a", opacity=0.5) for x in (28, 102))
        )
        + "</g>"
    )


def turned(angle, scale=0.5, face="calm"):
    """With its middle in that of the picture."""
    size = box(angle, scale)
    return (
        f'<g transform="translate({size[0] / 2} {size[1] / 2}) rotate({angle}) scale({scale}) translate(-65 -128)">'
        f"{tall_melon(face)}</g>"
    )


def box(angle, scale=0.5):
    a = math.radians(angle)
    return tuple(
        round(scale * (170 * abs(one) + 270 * abs(other)))
        for one, other in ((math.cos(a), math.sin(a)), (math.sin(a), math.cos(a)))
    )


def placed(name, x, y, scale=1.0):
    """In the canvas, so far to the right of its middle and above it."""
    return Placed(
        f"{ZONE}/{name}.png",
        (scale * (CANVAS[0] / 2 + x), scale * (CANVAS[1] / 2 - y)),
        (round(scale * CANVAS[0]), round(scale * CANVAS[1])),
    )


ABOVE = CELL[1] / 2  # from the middle of the foot's cell to that of the melon
ANGLES = (0, 12, 26, 42, 58, 74, 90)
PICTURES = {
    "melon": (170, 270, lambda: turned(0, 1)),
    "melon_lying": (270, 170, lambda: turned(90, 1)),
    "melon_lying_left": (270, 170, lambda: turned(-90, 1)),
}
PICTURES |= {
    f"melon/{sign * angle}": (*box(angle), lambda angle=sign * angle: turned(angle, face="afraid"))
    for angle in ANGLES
    for sign in (1, -1)
}
PICTURES |= {f"melon/glad_{i}": (*box(0, 0.5 + 0.03 * i), lambda i=i: turned(0, 0.5 + 0.03 * i)) for i in range(4)}
ALIASES = {
    f"{FILE}Icon2": placed("melon", 0, ABOVE),
    "wide_right": placed("melon_lying", CELL[0] / 2, 0),
    "wide_left": placed("melon_lying_left", -CELL[0] / 2, 0),
}
for _frame in range(24):  # it shakes
    ALIASES[f"shaking/{_frame + 1:02}"] = placed(
        f"melon/{(0, 12, 0, -12)[_frame // 2 % 4]}", 0, ABOVE + (4 if _frame // 2 % 2 else 0), 0.5
    )
for _frame in range(26):  # it topples over its foot, and bounces once
    _part = min(1, (_frame / 17) ** 2)
    _bounce = 9 * math.sin(math.pi * (_frame - 17) / 8) if _frame > 17 else 0
    _angle = min(ANGLES, key=lambda one: abs(one - 90 * _part))
    for _name, _sign in (("r", 1), ("l", -1)):
        ALIASES[f"falling/{_name}{_frame + 1:02}"] = placed(
            f"melon/{_sign * _angle}",
            _sign * CELL[0] / 2 * _part,
            CELL[1] * 1.5 * (1 - _part) + _bounce + 26 * math.sin(math.pi * _part),
            0.5,
        )
for _frame in range(FRAMES):  # it is glad
    ALIASES[f"moving/Icon2_{_frame + 1:02}"] = placed(
        f"melon/glad_{(0, 1, 2, 3, 3, 3, 2, 1, 0, 0)[_frame]}", 0, ABOVE, 0.5
    )


def round_melon():
    """In one cell, as it passes by."""
    return alone(
        gradients(rind=("#c8f48c", "#4cb83c", "#14682c"))
        + symbol(
            circle(65, 65, 58, "url(#rind)", EDGE, 5)
            + '<clipPath id="ball"><circle cx="65" cy="65" r="55"/></clipPath><g clip-path="url(#ball)">'
            + "".join(curve(f"M65,4 Q{65 + x},65 65,126", "#1c6c24", 8, 0.75) for x in (-90, -48, 0, 48, 90))
            + "</g>"
            + ellipse(40, 40, 8, 16, "#fff", opacity=0.6, turn=30)
        )
    )


def upper_half():
    """Of a melon whose lower half is in the cell below."""
    return (
        '<clipPath id="top"><rect width="130" height="133"/></clipPath><g clip-path="url(#top)" >'
        f'<g transform="translate(0 3)">{tall_melon()}</g></g>'
    )


def stars(frame):
    return "".join(
        f'<path d="{star(x, y, 6 + 16 * math.sin(math.pi * (frame + 0.5) / 6), 3, 4)}" fill="#fff6a0"/>'
        for x, y in around(65, 65, 46, 6, math.tau * frame / 48)
    )


class Garden(Game):
    """Its fruits have numbers of their own, without letters."""

    def symbols(self):
        return {
            "Icon1": cherries,
            "Icon2": round_melon,
            "Icon3": lemon,
            "Icon4": fruits.orange,
            "Icon5": plum,
            "Icon6": fruits.banana,
            "Icon7": fruits.grapes,
            "Icon8": bell,
            "Icon9": diamond,
            "Icon10": seven,
            "WildCard": lambda: emblem(self, fruits.watermelon, "WILD"),
            "Scatter": lambda: medal(self, fruits.strawberry, "FREE", "SPINS"),
        }

    def regular(self):
        return [name for name in super().regular() if name != "Icon2"]

    def moving(self):
        return [f"Icon{i}" for i in (1, 3, 4, 5, 6, 7, 8, 9, 10)] + ["WildCard", "Scatter"]


def garden(game):
    melons = "".join(
        at(x, y, size, round_melon())
        for x, y, size in ((50, 566, 0.8), (150, 590, 0.95), (1094, 566, 0.8), (990, 592, 0.95))
    )
    fence = "".join(
        shape(f"M{x},520 V446 L{x + 12},432 L{x + 24},446 V520 Z", "#fff4dc", "#5c3a1c", 4)
        for x in [*range(-6, 240, 38), *range(900, 1140, 38)]
    )
    return (
        scenery.sky("day", (240, 110))
        + scenery.clouds()
        + scenery.hills(360, ("#b8e88c", "#6cb85c"), 0.6)
        + scenery.tree(90, 480, 290)
        + scenery.tree(1040, 480, 300)
        + fence
        + curve("M-10,466 H236 M896,466 H1146 M-10,500 H236 M896,500 H1146", "#5c3a1c", 11)
        + curve("M-10,466 H236 M896,466 H1146 M-10,500 H236 M896,500 H1146", "#ffe8c0", 5)
        + scenery.hills(500, ("#a4e45c", "#3c9c34", "#1c6c2c"), 4, 10)
        + scenery.grass(530, flowers=("#fff", "#ffe27a", "#ff8cc4"))
        + melons
    )


# ---- Layouts

INTRO = layout(
    "How the melons fall.",
    plate((760, 430), (568, 320)),
    title("Melon Tumble", (568, 482), size=60),
    sprite(f"{ZONE}/melon.png", (330, 330), scale=0.72),
    sprite(f"{ZONE}/melon_lying.png", (568, 300), scale=0.72),
    sprite(f"{ZONE}/{FILE}WildCard.png", (806, 330)),
    label(f"{ZONE}_intro", 24, (568, 215), width=680),
    menu(button("plate", (568, 148), "PLAY", size=(250, 56), states=(), scale=1.1, tag=1), tag=2),
    timelines=[timeline("Default Timeline", 0.5)],
)
LIGHTS = layout(
    "The machine's lights.",
    *(
        sprite(
            f"{ZONE}/light.png",
            (x, y),
            during={
                "Ilumination": {
                    "opacity": [(0, 90 + 165 * (i % 2)), (0.6, 255 - 165 * (i % 2)), (1.2, 90 + 165 * (i % 2))]
                }
            },
        )
        for i, (x, y) in enumerate([(140 + 95 * i, 544) for i in range(10)])
    ),
    timelines=[timeline("Ilumination", 1.2, next="Ilumination")],
)


def front(device):
    place = MACHINE.beside_reels(device)
    name = node(plate((360, 50), (0, 0)), title("Melon Tumble", (0, 2), size=32), at=(512, 660))
    parts = ((f"{ZONE}_{part}.ccbi", tag) for part, tag in (("lights", 30), ("message", 31)))
    return [*(include(file, tag=tag, **place) for file, tag in parts), place and name]


MACHINE = Machine(
    bars_behind=True,
    draws_lines=True,
    reel_tags=(50, 51),
    tablet=(96, 186, 832, 416),
    front=lambda device: front(device),
)
GAME = Garden(
    FILE,
    "Melon Tumble",
    ("#fff0a0", "#3cac3c", "#0c3c1c"),
    [],
    wild=fruits.watermelon,
    scatter=fruits.strawberry,
    icon=fruits.watermelon,
    scene=garden,
    weights={"WildCard": 0.7, "Scatter": 2.5},
    room={"phone": (1136, 670), "tablet": (895, 670)},
    machine=MACHINE,
)
GAME.pictures = {
    f"{ZONE}/{name}.png": picture
    for name, picture in (
        PICTURES
        | ALIASES
        | {
            "Icon22": (130, 130, round_melon),
            f"{FILE}Icon22": (130, 130, round_melon),
            f"{FILE}Icon2Top": (130, 133, upper_half),
            f"blurred/{FILE}Icon22": f"{ZONE}/blurred/{FILE}Icon2.png",
            f"blurred/{FILE}Icon2Top": f"{ZONE}/blurred/{FILE}Icon2.png",
            "light": (40, 40, lambda: circle(20, 20, 20, "url(#glow)") + circle(20, 20, 7, "url(#bulbOn)")),
        }
        | {f"stars/{i + 1:02}": (130, 130, lambda i=i: stars(i)) for i in range(6)}
    ).items()
}
FRUITS = "Cherry", "Watermelon", "Lemon", "Orange", "Plum", "Banana", "Grapes", "Bell", "Diamond", "Seven"
GAME.files = {"intro.ccbi": INTRO, "lights.ccbi": LIGHTS, "message.ccbi": MORE_ROUNDS}
GAME.texts = {
    f"{ZONE}_intro": (
        "Melons are wild. They topple over, and lie on two reels: then the board collapses, and pays once more!"
    ),
    f"{ZONE}_more_free_spins": "%d more free spins!",
}
GAME.animations = {"Icon2": {"FramePathFormat": f"{ZONE}/moving/Icon2_%02d.png", "FramesCount": FRAMES}}
MOVES = "PrepareShaking", "WatermelonShake", "CheckFallingWatermelon", "CherryChanges", "CheckWatermelonResults"
GAME.settings = {
    "Game": {
        "MatrixStateTransitionActions": ["WinningLinesAnimation", "WatermelonShakingAppear", *MOVES],
        "TagPaths": {"FreeSpinsGameField": "51"},
        "SlotMachine": {
            "IconNames": [
                f"{FILE}{name}" for name in [f"Icon{i}" for i in range(1, 11)] + ["Icon22", "WildCard", "Scatter"]
            ],
            "HighIconNames": [f"{FILE}Icon2"],
            "IconBigTopName": f"{FILE}Icon2Top",
            "SlotMachineIlluminationCCBTagPath": "30",
            "WatermelonIconSize": CANVAS,
            "WatermelonAnimatedIconSize": CANVAS,
            "IconBigStaticAnchorPoint": [(0.0, CELL[1] / CANVAS[1]), (0.0, 0.0)],
            "IconBigAnimatedAnchorPoint": [(0.0, CELL[1] / CANVAS[1]), (0.0, 0.0)],
            "WatermelonWideRightIconData": f"{ZONE}/wide_right.png",
            "WatermelonWideLeftIconData": f"{ZONE}/wide_left.png",
            "WatermelonShakingSpriteOptions": f"frames:24, frameRate:24 @ size:(480*400) @{ZONE}/shaking/%02d.png",
            "WatermelonFallingRightSpriteOptions": (
                f"frames:26, frameRate:32 @ size:(480*400) @{ZONE}/falling/r%02d.png"
            ),
            "WatermelonFallingLeftSpriteOptions": f"frames:26, frameRate:32 @ size:(480*400) @{ZONE}/falling/l%02d.png",
            "ShakingWatermelonAnimationDelay": 1.0,
            "ClearIconDelay": 0.5,
            "FallingWatermelonAnimationDelayAction": 0.82,
            "FallingWatermelonAnimationDelay": 0.9,
            "StarsSpriteOptions": f"frames:6, frameRate:12 @ size:(130*130) @{ZONE}/stars/%02d.png",
            "StarsAnimationScale": 1.0,
            "CherryFeatureDelay": 1.5,
            "CherryChangeAnimationData": f"frames:6, frameRate:8 @ size:(170*170) @{ZONE}/stars/%02d.png",
            "CherryAppearAnimationDelay": 0.75,
            "CherryIconData": f"{ZONE}/{FILE}Icon1.png",
            "ScatterIconAnimationData": f"{ZONE}/scatter/%02d.png",
            "ScatterAnimationFrames": 10,
            "ScatterAnimationRefreshRate": 0.32,
            "ScatterAnimationTimes": 2,
            "ScatterAppearIconAnimationData": f"{ZONE}/scatter/%02d.png",
            "ScatterAppearAnimationFrames": 10,
            "ScatterAppearAnimationRefreshRate": 0.26,
            "WinningLinesAnimationDuration": 0.6,
        },
        "Popup": {
            "WelcomePopupKeyForUserDefault": f"{ZONE}_intro_seen",
            "WelcomePopupInterfaceFile": f"{ZONE}_intro.ccbi",
            f"{FILE}IntroPopup": Replaced({"PlayButtonTagPath": "2,1"}),
            "Messages": {"MessageScatterInScatterCCB": "31", "MessageSpinsLabel": "1"},
            "ScatterInScatterTimelineName": "Message",
            "ScatterInScatter": Replaced({"FreeRoundsCountLabelLocalizationKey": f"{ZONE}_more_free_spins"}),
        },
        "Audio": {f"sound for {fruit.lower()}": "slots_win.wav" for fruit in FRUITS}
        | {
            "sound for watermelon shaking": "SB_slot_bounce.wav",
            "sound for watermelon dropping": "firework_bang.wav",
            "sound for watermelon meets cherry": "slots_scatter.wav",
            "sound for cherry replace": "DB_sparkle_animation.wav",
            "sound for collapsing": "slots_reel_stop.wav",
            "sound for scatter welcome popup start": "button_click.wav",
            "sound for scatter summary popup close": "button_click.wav",
        },
    }
}
GAME.pictures |= {f"{ZONE}/scatter/{i:02}.png": f"{ZONE}/moving/Scatter_{min(i, 9) + 1:02}.png" for i in range(11)}
GAME.server = {
    "Symbols": {f"Icon{i}": {"PayRule": fruit} for i, fruit in enumerate(FRUITS, 1) if i not in (2, 10)}
    | {
        "Icon2": {"Weight": 0, "Pays": None, "IsWild": True, "PayRule": "Watermelon", "Needed": 5},
        "Icon22": {"Weight": 0, "IsWild": True},
        "Icon10": {"Weight": 3, "Pays": [0, 0, 70, 300, 2000], "PayRule": "Seven"},
        "WildCard": {"Weight": 1},
    },
    "Features": {"Melons": {"Symbol": "Icon2", "Lying": "Icon22", "Chance": 0.015}},
}
GAME.rules = (
    (
        "Icon22",
        (
            "Melons stand for every fruit, and so does the slice. A melon topples onto the next reel or rolls away;"
            " then new fruits fall, and the board pays once more."
        ),
    ),
    ("Scatter", "Three strawberries anywhere bring eight free spins, and all wins are doubled."),
)
