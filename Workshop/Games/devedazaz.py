"""Snow White's Kiss: she lies on the reels until the Prince comes. The bonus game has the Queen's apples."""
import math
from functools import partial

from draw import at, rounded, shape, star, symbol
from game_files import CHEER, CLICK, Machine, middle_of, option, round_end
from layouts import (
    CREAM,
    GOLD,
    MIDDLE,
    Node,
    appear,
    fade,
    include,
    label,
    layout,
    menu,
    node,
    page,
    plate,
    plate_button,
    scene_page,
    sprite,
    tell_friends,
    timeline,
    title,
)
from motifs import around, circle, curve, ellipse, figures, fruits, on_circle, scenery, sunbeams, treasures, wardrobe
from motifs.people import person
from sheets import alone, gradients
from signs import caption, respins_left
from slot_kit import Game

ZONE = "devedazaz"
COLORS = "#e8d4ff", "#7c3cb4", "#240c48"
INK = "#24101c"
WHITE_GOWN, PRINCE_COAT, QUEEN_GOWN = (
    ("#8cc8ff", "#2c68c8", "#10306c"),
    ("#ff9a8a", "#c8202c", "#6c0410"),
    ("#a86cd8", "#54208c", "#200848"),
)

# ---- People, each in a box of 130 × 130


def snow_white(asleep=False, draw=person):
    return draw(
        skin="pale" if asleep else "fair",
        hair="bob",
        color="black",
        eyes="#3a6ab4",
        wears="dress",
        cloth=WHITE_GOWN,
        edge="#0c1c4a",
        hat="bow",
        felt=("#ff8a8a", "#e0202c", "#84040e"),
        lips=("#ff5a5a", "#d81028", "#7b0010"),
        lids=asleep or None,
        mouth="lips",
        turn=0 if asleep else 0.5,
        tilt=0 if asleep else 3,
        blush=not asleep,
    )


def prince(draw=person):
    return draw(
        lady=False,
        hair="quiff",
        color="golden",
        eyes="#2a8ad8",
        wears="ermine",
        cloth=PRINCE_COAT,
        edge="#3c0008",
        hat="crown",
        mouth="smile",
        brows="kind",
        turn=-0.5,
        tilt=-3,
    )


def queen(draw=person):
    return draw(
        hair="bun",
        color="black",
        eyes="#3ca04c",
        wears="cloak",
        cloth=QUEEN_GOWN,
        edge="#140428",
        hat="crown",
        lids=True,
        brows="stern",
        mouth="smirk",
        lips=("#c83a6a", "#a0143c", "#4c0418"),
        earrings="gold",
        skin="pale",
        blush=False,
        turn=0.6,
    )


def dwarf(felt, beard="full", **more):
    return person(
        **{
            "lady": False,
            "face": "round",
            "hair": "short",
            "color": "white",
            "beard": beard,
            "wears": "tunic",
            "cloth": felt,
            "edge": INK,
            "hat": "gnome",
            "felt": felt,
            "band": ("#fff6dc", "#d8b878"),
            "skin": "rosy",
        }
        | more
    )


def twins():
    one, other = dwarf(("#a8f08a", "#3ca43c", "#0c5c24"), size=0.9), dwarf(("#ffe08a", "#f0a01c", "#a85404"), size=0.9)
    return (
        f'<g transform="translate(-14 14) scale(0.9)">{alone(one)}</g><g transform="translate(28 14) scale(0.9)">'
        f"{alone(other)}</g>"
    )


def grumpy():
    return dwarf(("#ff9a8a", "#c82c2c", "#6c0810"), "long", brows="stern", color="brown")


def sleepy():
    return dwarf(("#a8d8ff", "#3c80d0", "#14407c"), lids=True, brows="worried", color="blond")


def bashful():
    return dwarf(("#ffc8e8", "#e06cb0", "#8c2468"), "goatee", brows="raised", color="red", gaze=2)


def figure(who, arms, **more):
    """Two cells high: 160 × 273."""
    drawn = who(draw=lambda **look: figures.standing(arms, **look | more))
    return figures.placed(80, 266, 0.74, drawn)


def queens_apple():
    return f'<g transform="translate(-28 -56) scale(0.42)">{alone(poisoned_apple())}</g>'


def whole_snow_white(asleep=False):
    more = {"skirt": ("#fff8c8", "#ffd84a", "#d0900c"), "shadow": not asleep}
    return figure(partial(snow_white, asleep), ("chest", "chest") if asleep else ("hip", "chest"), **more)


def whole_prince():
    white = "#ffffff", "#ece4f4", "#a89cc0"
    return figure(prince, ("hip", "chest"), wears="tunic", trousers=white, boots=("#8c5a3c", "#4a2814", "#1c0c04"))


def whole_queen():
    return figure(queen, ("hold", "down"), holds=(queens_apple(), ""))


FIGURES = {"Icon14": whole_snow_white, "Icon13": whole_prince, "Icon12": whole_queen}


def lying():
    """On two reels, upon flowers: 300 × 137."""
    bed = shape("M4,104 Q150,84 296,104 L290,130 Q150,140 10,130 Z", "url(#grass)", "#0c4420", 4)
    blossoms = "".join(
        wardrobe.blossom(x, 118 + i % 3 * 5, 9, ("#ffffff", "#ff9cc8", "#ffe27a")[i % 3])
        for i, x in enumerate(range(16, 292, 23))
    )
    return (
        gradients(grass=("#b8f08a", "#3ca43c", "#0c5c24"))
        + ellipse(150, 70, 146, 62, "url(#glow)", opacity=0.5)
        + bed
        + f'<g transform="translate(-14 140) rotate(-90) scale(0.92 1.13)">{alone(whole_snow_white(True))}</g>'
        + blossoms
    )


def full(draw, size, step):
    """It sways before golden light."""
    width, height = size
    swing = (0, 2.4, 0, -2.4)[step]
    light = sunbeams(width / 2, height / 2, 220, 14, wide=0.13, turn=step / 8)
    return (
        f'<clipPath id="cell"><rect width="{width}" height="{height}"/></clipPath><g clip-path="url(#cell)">'
        f'<rect width="{width}" height="{height}" fill="url(#glow)"/>{light}'
        f'<g transform="rotate({swing} {width / 2} {height * 0.8:.0f})">{draw()}</g></g>'
    )


def poisoned_apple():
    drip = shape(
        (
            "M30,36 Q46,22 66,30 Q90,20 102,38 Q108,60 98,56 Q90,52 90,66 Q88,82 80,78 Q74,74 74,58 Q70,48 62,54 Q58,62"
            " 58,76 Q54,92 46,84 Q42,70 40,58 Q26,58 30,36 Z"
        ),
        "url(#green)",
        "#0b4d0c",
        3.6,
    )
    return (
        alone(fruits.apple()) + drip + circle(52, 46, 5, "#fff", opacity=0.7) + circle(86, 44, 4, "#fff", opacity=0.7)
    )


def mirror():
    """130 × 130."""
    return gradients(glass=("#f4fbff", "#8cc4f4", "#4c54b4")) + symbol(
        ellipse(65, 58, 46, 54, "url(#gold)", "#6b3300", 5)
        + ellipse(65, 58, 34, 42, "url(#glass)", "#6b3300", 4)
        + shape("M52,108 H78 L84,126 H46 Z", "url(#gold)", "#6b3300", 4)
        + curve("M46,60 Q46,30 66,24 M54,72 Q54,44 72,34", "#fff", 6, 0.8)
        + "".join(circle(x, y, 6, "url(#redBall)", "#5c000c", 2.4) for x, y in around(65, 58, (46, 54), 8, 0.39))
    )


def rose():
    petals = "".join(
        f'<path d="M65,56 Q{on_circle(65, 52, r, a - 0.6, 0)} {on_circle(65, 52, r, a, 0)}'
        f' Q{on_circle(65, 52, r, a + 0.6, 0)} 65,56 Z" fill="url(#red)" stroke="#5c000c" stroke-width="3"/>'
        for r, count, turn in ((47, 7, 0), (34, 5, 0.4), (20, 4, 0.2))
        for a in (math.tau * i / count + turn for i in range(count))
    )
    return symbol(
        curve("M65,70 Q60,100 66,126", "#0b4d0c", 9)
        + curve("M65,70 Q60,100 66,126", "#3ca43c", 4.6)
        + shape(
            "M64,106 Q86,88 104,98 Q90,116 64,106 Z M64,112 Q42,96 28,106 Q42,122 64,112 Z",
            "url(#green)",
            "#0b3d0c",
            3.4,
        )
        + petals
        + circle(65, 53, 6, "#ffb8b8")
    )


# ---- Scenes of 1136 × 640


def cottage(game=None):
    """Of seven small men."""
    house = scenery.house(870, 520, 190, 110, ("#fff0d0", "#e0b880"), ("#e0b060", "#a06c28", "#5c3810"), True)
    return (
        scenery.forest()
        + house
        + scenery.bush(840, 540, 90, berries="#ff5a6a")
        + at(86, 540, 0.9, fruits.apple())
        + at(150, 566, 0.7, fruits.apple())
        + scenery.grass(560, "#b8f07c", 30, ("#ffffff", "#ff8cc4"))
    )


def chamber(game=None):
    """The Queen's, with the mirror."""
    wall = (
        gradients(stone=("#54407c", "#34245c", "#180c34"))
        + '<rect width="1136" height="640" fill="url(#stone)"/>'
        + "".join(
            rounded(x + (y // 64 % 2) * 52, y, 98, 58, 8, "#6c5494", "#180c34", 3, opacity=0.3)
            for y in range(0, 520, 64)
            for x in range(-60, 1136, 104)
        )
    )
    panes = "".join(
        shape(f"M{x},330 V170 Q{x},110 {x + 50},110 Q{x + 100},110 {x + 100},170 V330 Z", "#2c3c94", "#180c34", 6)
        + circle(x + 62, 170, 20, "#fff8d0")
        + curve(f"M{x + 50},110 V330 M{x},220 H{x + 100}", "#180c34", 5)
        for x in (150, 886)
    )
    floor = (
        gradients(boards=("#8c5c3c", "#4c2c1c"))
        + '<rect y="500" width="1136" height="140" fill="url(#boards)"/>'
        + curve("M0,500 H1136 M0,546 H1136 M0,596 H1136", "#24100c", 4, 0.5)
    )
    return (
        alone(wall)
        + panes
        + f'<g transform="translate(438 40) scale(2)">{alone(mirror())}</g>'
        + alone(floor)
        + alone(scenery.curtain(("#a86cd8", "#54208c", "#200848"), 130, "#140428"))
    )


def table():
    """Before Snow White and the Queen: 1136 × 132."""
    lace = "".join(circle(x, 62, 15, "#fff6ff", "#8c74b0", 3) for x in range(6, 1146, 28))
    return (
        gradients(velvet=("#c83a6a", "#84103c", "#3c041c"))
        + '<rect y="30" width="1136" height="102" fill="url(#velvet)"/>'
        + "".join(
            f'<path d="M{x},60 L{x - 14},132 H{x + 16} Z" fill="#2c0414" opacity="0.35"/>' for x in range(30, 1136, 94)
        )
        + lace
        + shape("M-6,14 H1142 V58 H-6 Z", "#fff6ff", "#8c74b0", 4)
        + curve("M0,22 H1136", "#fff", 5)
        + curve("M0,46 H1136", "#d8c8ec", 4)
    )


# ---- The machine, and what comes over it

BOXES = {"phone": (184, 126, 768, 410), "tablet": (140, 156, 744, 470)}
SIGNS = {"phone": (568, 114), "tablet": (512, 654)}
SIGN_SCALES = {"phone": 0.82, "tablet": 1}


def mist():
    """Over the reels, while the mirror is asked: 384 × 205."""
    swirls = "".join(
        curve(f"M{x},{y} q30,-40 70,-10 q40,36 -10,50 q-44,4 -30,-34", "#fff", 7, 0.28)
        for x, y in ((20, 70), (130, 50), (250, 80), (60, 150), (190, 150), (300, 160))
    )
    return (
        gradients(fog=("#c8a4f0", "#7c4cc8", "#34187c"))
        + '<rect width="384" height="205" fill="url(#fog)"/>'
        + swirls
        + "".join(
            f'<path d="{star(i * 53 % 384, 14 + i * 37 % 180, 6 + i % 3 * 3, 2, 4)}" fill="#fff" opacity="0.8"/>'
            for i in range(22)
        )
    )


def stage(device):
    _, _, width, height = BOXES[device]
    middle = width / 2, height / 2
    fog = sprite(
        f"{ZONE}/mist.png",
        middle,
        scale=(width / 384, height / 205),
        opacity=0,
        during={
            "Respin Timeline": fade(0, 255, 0.5),
            "RespinEnd Timeline": {"opacity": [(0, 255), (0.3, 255), (0.9, 0)]},
        },
    )
    light = sprite(
        "rays.png",
        middle,
        scale=0,
        during={
            "Respin Timeline": {"scale": [(0, 0), (0.5, 0), (0.9, 1.3, "out 2")], "rotation": [(0, 0), (1.8, 120)]},
            "RespinEnd Timeline": {"scale": [(0, 1.3), (0.4, 0)]},
        },
    )
    glass = sprite(
        f"{ZONE}/great_mirror.png",
        middle,
        scale=0,
        during={
            "Respin Timeline": {
                "scale": [(0, 0), (0.3, 0), (0.8, 1, "backOut 1.6")],
                "rotation": [(0.8, 0), (1, -5), (1.2, 5), (1.4, -5), (1.6, 0)],
            },
            "RespinEnd Timeline": {"scale": [(0, 1), (0.35, 0, "backIn 1.6")]},
        },
    )
    return layout(
        "The mirror is asked.",
        fog,
        light,
        glass,
        size=(width, height),
        timelines=[
            timeline("Respin Timeline", 1.8),
            timeline("RespinEnd Timeline", 0.9),
            timeline("Default Timeline", 0.01),
        ],
    )


CAPTION = caption("Snow White's Kiss")
PANEL = respins_left({"Respin Left Message": {"scale": [(0, 1, 1), (0.2, 1.15, 1.15), (0.4, 1, 1)]}})
STARS = layout(
    "Stars over the reels.",
    *(
        sprite(
            "glow.png",
            (0, 0),
            scale=0,
            during={
                "RespinStars Timeline": {
                    "position": [
                        (0, 0, 0),
                        (1, 330 * math.cos(math.tau * i / 11), 180 * math.sin(math.tau * i / 11), "out 2"),
                    ],
                    "scale": [(0, 0), (0.3, 0.9), (1, 0)],
                }
            },
        )
        for i in range(11)
    ),
    size=(0, 0),
    timelines=[timeline("RespinStars Timeline", 1)],
)
KISS = layout(
    "The kiss.",
    sprite(
        "rays.png",
        (0, 0),
        scale=0,
        during={"Kiss": {"scale": [(0, 0), (0.4, 1.5, "out 2"), (4, 1.5), (4.4, 0)], "rotation": [(0, 0), (4.4, 120)]}},
    ),
    sprite(
        f"{ZONE}/heart.png",
        (0, 0),
        scale=0,
        during={
            "Kiss": {
                "scale": [
                    (0, 0),
                    (0.4, 1, "backOut 2"),
                    (1.2, 1.08, "sineInOut"),
                    (2, 1, "sineInOut"),
                    (2.8, 1.08, "sineInOut"),
                    (3.6, 1, "sineInOut"),
                    (4.1, 1),
                    (4.4, 0, "sineIn"),
                ]
            }
        },
    ),
    node(
        label("0", 62, (0, -4), CREAM, stroke=5, tag=1),
        at=(0, 0),
        scale=0,
        tag=1,
        during={"Kiss": {"scale": [(0, 0), (0.3, 0), (0.6, 1, "backOut 2"), (4.1, 1), (4.3, 0)]}},
    ),
    size=(0, 0),
    timelines=[timeline("Kiss", 4.4)],
)
WARNING = layout(
    "A higher bet would wake her.",
    page(
        plate((720, 330), MIDDLE),
        title("She is still asleep!", (568, 418)),
        label(
            "With a higher bet Snow White wakes up before the Prince can kiss her. Do you want it all the same?",
            26,
            (568, 326),
            width=620,
        ),
        menu(plate_button("LET HER SLEEP", (420, 222), tag=1), plate_button("HIGHER BET", (716, 222), tag=2), tag=1),
        tag=1,
    ),
)


def front(device):
    return [
        include(f"{ZONE}_stage_{device}.ccbi", BOXES[device][:2], tag=30, visible=False),
        include(f"{ZONE}_caption.ccbi", SIGNS[device], scale=SIGN_SCALES[device], tag=31),
        include(f"{ZONE}_panel.ccbi", SIGNS[device], scale=SIGN_SCALES[device], tag=32, visible=False),
    ]


class CottageMachine(Machine):
    """Its fifth page has the kiss."""

    def layout(self, zone, game, device, size):
        found = super().layout(zone, game, device, size)
        found.root.children.append(page(include(f"{ZONE}_kiss.ccbi", middle_of(BOXES[device]), tag=50), size=size))
        return found


class SnowWhiteGame(Game):
    """Its symbols have gaps in their numbers, and some are larger than a cell."""

    def symbols(self):
        found = super().symbols()
        letters = {f"Icon{i}": found[f"Icon{i}"] for i in range(1, 5)}
        special = {name: found[name] for name in ("WildCard", "Scatter", "Bonus")}
        return (
            letters
            | {
                "Icon5": fruits.apple,
                "Icon7": bashful,
                "Icon8": sleepy,
                "Icon9": grumpy,
                "Icon11": twins,
                "Icon12": queen,
                "Icon13": prince,
                "Icon14": snow_white,
            }
            | special
        )

    def moving(self):
        return ["Icon7", "Icon8", "Icon9", "Icon11", "WildCard", "Scatter", "Bonus"]


# ---- The bonus game: the Queen's apples

APPLES = [(228 + 136 * i, 186) for i in range(6)]
APPLE = layout(
    "An apple.",
    node(
        menu(Node("MenuItem", size=(120, 120), anchor=(0.5, 0.5), position=(0, 0)), size=(0, 0), tag=1),
        sprite(
            f"{ZONE}/DeveDazazIcon5.png",
            (0, 0),
            during={
                "appear": appear(0.5),
                "run transformation": {"rotation": [(0, 0), (0.12, 9), (0.24, -9), (0.36, 6), (0.48, 0)]},
                "disappear": {"position": [(0, 0, 0), (0.6, 0, 130, "out 2")], "scale": [(0, 1), (0.3, 1.1), (0.7, 0)]},
                "asleep": fade(255, 110),
            },
        ),
        node(
            label(
                "",
                34,
                (0, 0),
                CREAM,
                tag=7,
                stroke=4,
                scale=0,
                during={"asleep": {"scale": [(0, 0), (0.2, 0), (0.5, 1, "backOut 2")]}},
            ),
            at=(0, -4),
            tag=6,
        ),
        tag=13,
    ),
    size=(0, 0),
    timelines=[
        timeline("appear", 0.5),
        timeline("run transformation", 0.5),
        timeline("disappear", 0.7),
        timeline("asleep", 1.6),
    ],
)


EATER = layout(
    "Snow White eats.",
    sprite(
        f"{ZONE}/DeveDazazIcon14_full.png",
        (0, 0),
        scale=1.3,
        during={
            "run transformation": {"position": [(0, -500, 0), (0.7, 0, 0, "out 2")]},
            "eat": {"rotation": [(0, 0), (0.5, 0), (0.7, 4), (0.9, -4), (1.1, 4), (1.3, 0)]},
            "victory": {
                "position": [
                    (0, 0, 0),
                    (0.2, 0, 34, "out 2"),
                    (0.4, 0, 0, "in 2"),
                    (0.6, 0, 34, "out 2"),
                    (0.8, 0, 0, "in 2"),
                ]
            },
            "poisoned": {
                "rotation": [(0, 0), (0.3, -8), (0.6, 8), (1.3, 90, "bounceOut")],
                "position": [(0, 0, 0), (0.6, 0, 0), (1.3, -30, -112, "bounceOut")],
                "color": [(0, "#ffffff"), (0.6, "#b8f0a8")],
            },
        },
    ),
    sprite(
        f"{ZONE}/DeveDazazIcon5.png",
        (0, -40),
        scale=0,
        during={"eat": {"scale": [(0, 0), (0.3, 0.5), (0.7, 0.5), (1.2, 0)], "position": [(0, 0, -60), (0.5, 2, 58)]}},
    ),
    size=(0, 0),
    timelines=[
        timeline("run transformation", 0.7),
        timeline("eat", 1.4),
        timeline("victory", 1.2),
        timeline("poisoned", 1.8),
    ],
)
QUEEN = layout(
    "The Queen asks her mirror.",
    sprite(
        f"{ZONE}/DeveDazazIcon12_full.png",
        (300, 262),
        scale=1.3,
        during={
            "run transformation": {
                "position": [(0, 0, 262), (0.5, 300, 262, "out 2")],
                "rotation": [(0.8, 0), (1.2, 3, "sineInOut"), (1.8, 0, "sineInOut")],
            }
        },
    ),
    title(
        "Who is the fairest?",
        (660, 300),
        size=56,
        scale=0,
        during={"run transformation": {"scale": [(0, 0), (0.4, 0), (0.8, 1, "backOut 2")]}},
    ),
    timelines=[timeline("run transformation", 2.4)],
)


def board(*more):
    """The summary drops in."""
    return [sprite("rays.png", (568, 340), scale=2, opacity=120), include(f"{ZONE}_bonus_board.ccbi", tag=20), *more]


BOARD = layout(
    "What the apples have won.",
    node(
        plate((660, 390), (0, 0)),
        title("BONUS WIN", (0, 135)),
        label("0", 76, (0, 48), CREAM, stroke=4, tag=5),
        *tell_friends((-82, -66), size=(0, 0)),
        menu(plate_button("BACK TO THE REELS", (0, -136), tag=4), size=(0, 0), tag=3),
        at=MIDDLE,
        tag=1,
        during={"run transformation": {"position": [(0, 568, 900), (0.6, 568, 320, "backOut 1.2")]}},
    ),
    timelines=[timeline("run transformation", 0.6)],
)
SLEEPER = layout(
    "She sleeps until he comes.",
    sprite(
        f"{ZONE}/DeveDazazIcon15_full.png",
        (0, 0),
        during={
            "asleep": {"scale": [(0, 0), (0.5, 0.9, "backOut 2")], "rotation": [(0, 0), (0.5, 0), (0.9, -2), (1.3, 0)]}
        },
    ),
    size=(0, 0),
    timelines=[timeline("asleep", 1.6)],
)
RESCUER = layout(
    "The Prince.",
    sprite(
        f"{ZONE}/DeveDazazIcon13_full.png",
        (0, 0),
        during={"run transformation": {"position": [(0, 300, 0), (0.6, 0, 0, "out 2")]}},
    ),
    sprite(
        f"{ZONE}/heart.png",
        (-60, 130),
        scale=0,
        during={"run transformation": {"scale": [(0, 0), (0.6, 0), (0.9, 0.4, "backOut 3"), (1.4, 0.3), (1.9, 0.36)]}},
    ),
    size=(0, 0),
    timelines=[timeline("run transformation", 2)],
)
PICKING = page(
    sprite(f"{ZONE}/DeveDazazIcon12_full.png", (862, 306), scale=1.3),
    plate((262, 262), (286, 398)),
    title("Take an apple,\nmy dear!", (286, 472), size=32),
    label("pick_bonus_rules", 21, (286, 366), width=220),
    include(f"{ZONE}_bonus_eater.ccbi", (568, 306), tag=2),
    sprite(f"{ZONE}/table.png", (568, 82), scale=1.25),
    label("", 44, (716, 420), GOLD, tag=3, stroke=5),
    node(*(include(f"{ZONE}_bonus_apple.ccbi", place, tag=i) for i, place in enumerate(APPLES)), tag=1),
    plate((280, 54), (568, 66)),
    label("0", 34, (568, 66), CREAM, tag=4),
)
BONUS = layout(
    (
        "The Queen's apples. Its pages are her chamber, the welcome, the apples, and the"
        " summary with the Prince and without him."
    ),
    scene_page(f"{ZONE}_chamber.png"),
    page(sprite(f"{ZONE}_chamber.png", MIDDLE, scale=1.25), include(f"{ZONE}_bonus_queen.ccbi", tag=1)),
    PICKING,
    page(
        *board(
            include(f"{ZONE}_bonus_sleeper.ccbi", (360, 118), tag=21),
            include(f"{ZONE}_bonus_rescuer.ccbi", (850, 190), tag=22, visible=False),
        )
    ),
    page(*board()),
)

# ---- Pictures

TALL, WIDE = (160, 273), (300, 137)
PICTURES = {
    f"{ZONE}/mist.png": (384, 205, mist),
    f"{ZONE}/table.png": (1136, 132, table),
    f"{ZONE}/great_mirror.png": (300, 300, lambda: f'<g transform="scale({300 / 130:.3f})">{alone(mirror())}</g>'),
    f"{ZONE}/heart.png": (300, 300, lambda: f'<g transform="scale({300 / 130:.3f})">{alone(treasures.heart())}</g>'),
    f"{ZONE}/DeveDazazIcon15.png": (130, 130, lambda: snow_white(True)),
    f"{ZONE}/DeveDazazIcon15_full.png": (*WIDE, lying),
}
PICTURES |= {f"{ZONE}/DeveDazaz{name}_full.png": (*TALL, draw) for name, draw in FIGURES.items()}
FILMS = {"Icon15": (lying, WIDE)} | {name: (draw, TALL) for name, draw in FIGURES.items()}
for _name, (_draw, _size) in FILMS.items():
    PICTURES |= {
        f"{ZONE}/full/{_name}_{step + 1:02}.png": (
            *_size,
            lambda draw=_draw, size=_size, step=step: full(draw, size, step),
        )
        for step in range(4)
    }
    PICTURES |= {
        f"{ZONE}/full/{_name}_{frame:02}.png": f"{ZONE}/full/{_name}_{(frame - 1) % 4 + 1:02}.png"
        for frame in range(5, 9)
    }


def border(part):
    """Light runs around a symbol that has landed: 130 × 130."""
    spots = "".join(
        circle(65 + 58 * math.cos(a), 65 + 58 * math.sin(a), 11 * math.sin(math.pi * part) + 1, "url(#glow)")
        for a in (math.tau * (i / 9 + part / 3) for i in range(9))
    )
    return circle(65, 65, 58, "none", "#ffe27a", 7 * math.sin(math.pi * part) + 0.5) + spots


def burst(part, color):
    sparks = "".join(
        f'<path d="{star(65 + r * math.cos(a), 65 + r * math.sin(a), 8 * (1 - part) + 2, 2, 4)}"'
        f' fill="{(color, "#fff", "#ffe27a")[i % 3]}"/>'
        for i in range(18)
        for a in (math.tau * i / 18,)
        for r in (56 * math.sin(part * 1.57) * (1 if i % 2 else 0.66),)
    )
    return f'<g opacity="{min(1, 2 - 2 * part):.2f}">{circle(65, 65, 24 * (1 - part) + 1, "url(#glow)")}{sparks}</g>'


PICTURES |= {
    f"{ZONE}/bonus_appear_shine/border_{frame:04}.png": (130, 130, lambda frame=frame: border(frame / 16))
    for frame in range(0, 17, 3)
} | {
    f"{ZONE}/bonus_appear_shine/border_{frame:04}.png": f"{ZONE}/bonus_appear_shine/border_{frame - frame % 3:04}.png"
    for frame in range(17)
    if frame % 3
}
FIREWORKS = ("#ff6a8a", "#7ad8ff")
PICTURES |= {
    f"{ZONE}/firework{kind}/{i + 1:02}.png": (130, 130, lambda i=i, color=color: burst((i + 0.5) / 8, color))
    for kind, color in enumerate(FIREWORKS)
    for i in range(8)
}

# ---- The game

BELL, SWISH = "SB_bellring.wav", "SB_startspin.wav"


def respin_popup(which):
    return {
        "ccbFileName": f"Layouts/Games/respins_{which}.ccbi",
        "RespinsCountLabel": "1,1",
        "WinAmountLabelTagPath": "1,2",
        "CloseButtonTagPath": "1,3,1",
        "IncreaseNumberAnimationDuration": 2,
        "CounterSoundFileName": "coins.wav",
        "AtlasDescriptorTags": ["general"],
        "RespinsCountStringSuffix": " respins",
    }


PAYS = {
    "Icon14": ("DeveDazazVertical", 2.5, [0, 0, 60, 250, 1500]),
    "Icon13": ("Prince", 2.5, [0, 0, 40, 150, 800]),
    "Icon12": ("Queen", 2.5, [0, 0, 30, 100, 400]),
    "Icon11": ("Twins", 5, [0, 0, 25, 80, 250]),
    "Icon9": ("Grumpy", 7, [0, 0, 30, 80, 250]),
    "Icon8": ("Sleepy", 7, [0, 0, 25, 75, 200]),
    "Icon7": ("Bashful", 8, [0, 0, 20, 60, 180]),
    "Icon5": ("Apple", 8, [0, 0, 20, 50, 150]),
}
TIMELINES = {
    "DeveDazazEatingAppleTimelineName": "eat",
    "DeveDazazVictoryTimelineName": "victory",
    "DeveDazazPoisonedTimelineName": "poisoned",
    "DeveDazazPoisonedRotationTimelineName": "asleep",
    "DeveDazazAppleAppeareTimelineName": "appear",
    "DeveDazazAppleDisappeareTimelineName": "disappear",
    "DeveDazazAsleepTimelineName": "asleep",
}

GAME = SnowWhiteGame(
    "DeveDazaz",
    "Snow White's Kiss",
    COLORS,
    [snow_white, prince, queen, twins, grumpy],
    wild=mirror,
    scatter=rose,
    bonus=poisoned_apple,
    icon=snow_white,
    scene=cottage,
    backgrounds={"chamber": chamber},
    machine=CottageMachine(
        box=BOXES["phone"],
        tablet=BOXES["tablet"],
        bars_behind=True,
        draws_lines=True,
        front=front,
        behind=lambda device: [include(f"{ZONE}_stars.ccbi", middle_of(BOXES[device]), tag=34, z=5)],
        info_at={"phone": SIGNS["phone"], "tablet": SIGNS["tablet"]},
    ),
    animations={
        f"DeveDazaz{name}_full": {"FramePathFormat": f"{ZONE}/full/{name}_%02d.png", "FramesCount": 8} for name in FILMS
    },
    settings={
        "Game": {
            "PreMatrixStatesActions": ["RespinFirstAppeared"],
            "FirstOfManyMatrixStatesActions": [
                "AnimateKiss",
                "RespinIconAnimation",
                "RespinBGAnimation",
                "MessageRespinsBegin",
                "RespinPanelAppear",
                "StartRespinMusic",
            ],
            "MatrixStateCompletionActions": ["WinningLinesAnimation", "UpdateWinValue"],
            "MatrixStateTransitionActions": [
                "RespinTwist",
                "NextMatrixState",
                "RespinTwistEnd",
                "RespinPanelTransition",
            ],
            "PostLastOfManyMatrixStatesActions": ["RespinsEnd", "StopRespinMusic"],
            "RoundPreCompletionActions": ["AnimateKiss"],
            "RoundCompletionActionSequence": round_end(then={"UpdatePlayer": "RespinSummary"}),
            "RoundActionsDurations": {
                "RespinPanelAppear": 0.5,
                "RespinPanelTransition": 0.4,
                "RespinsEnd": 0.3,
                "RespinIconAnimation": 0.9,
            },
            "InfoLayer": {
                "TagPaths": {
                    "ScatterAnimationNode": "30",
                    "GameCaptionNode": "31",
                    "RespinPanel": "32",
                    "RespinPanelLeftLabel": "1,1",
                    "RespinAnimationNode": "34",
                }
            },
            "KissAnimationProperties": {
                "KissAnimationTimelineName": "Kiss",
                "TagPaths": {"KissAnimationsContainerNode": "50", "KissAnimationsWinValueLabel": "1,1"},
            },
            "Popup": {"RespinBegin": respin_popup("begin"), "RespinEnd": respin_popup("end")},
            "Feature": {
                "BetIncreasePopupWarning": {
                    "BetIncreasePopupWarningOnSnowdeadEnabled": True,
                    "BetIncreasePopupWarningInterfaceFile": f"{ZONE}_warning.ccbi",
                    "BetIncreasePopupWarningShow_buttonCancel_tagPath": "1,1,1",
                    "BetIncreasePopupWarningShow_buttonPlay_tagPath": "1,1,2",
                }
            },
            "SlotMachine": {
                "IconNames": [
                    f"DeveDazaz{name}"
                    for name in [
                        "Icon1",
                        "Icon2",
                        "Icon3",
                        "Icon4",
                        *list(PAYS)[::-1],
                        "Icon15",
                        "WildCard",
                        "Scatter",
                        "Bonus",
                    ]
                ],
                "HighIconNames": [f"DeveDazaz{name}" for name in FIGURES],
                "WideIconNames": ["DeveDazazIcon15"],
                "IconBigStaticAnchorPoint": [(0.5, 0.25), (0.5, 0.75)],
                "IconBigWideStaticAnchorPoint": [(0.25, 0.5), (0.75, 0.5)],
                "HighIconPayRules": [rule for rule, _, _ in PAYS.values()],
                "LowIconPayRules": [f"Icon{i}" for i in range(1, 5)],
                "DefaultShouldRemoveAllAffectedIconsFromWinningLines": True,
                "ReelsToFollowForReels": ["-1", "0", "-1", "-1", "3"],
                "GoingCrazyModeSpeedFactorAdditional": 1,
                "slotMachineStoppedCallbackDelay": 0.2,
                "FireworksAnimationArray": [
                    f"frames:8, frameRate:12 @{ZONE}/firework{kind}/%02d.png" for kind in range(2)
                ],
            },
            "Audio": {
                "sound for icon win": f"{ZONE}_win_%d.wav",
                "sound for kiss": "QZ_congrats.wav",
                "sound for enter game": CHEER,
                "sound for enter popup": BELL,
                "sound for respin effect": SWISH,
                "sound for respin middle effect": BELL,
                "sound for respin icon": "firework_bang.wav",
                "music for Mirror respin round": "Music/free_rounds.ogg",
            },
        },
        "Bonus": {
            "TagPaths": {
                "EvilQueenAnimationNode": "1",
                "TotalWinLabel": "4",
                "ApplesContainerNode": "1",
                "DeveDazazCCB": "2",
                "WinValueFromAppleLabel": "3",
                "BackButton": "20,1,3,4",
                "CongratulationsLayerCCB": "20",
                "DeveDazazPoisonedCongratulationsCCB": "21",
                "PrinceCongratulationsLayerCCB": "22",
                "CongratulationWinLabel": "20,1,5",
            },
            "ShareCheckboxTagPath": "20,1,29102,29103",
            "Timelines": TIMELINES,
            "Audio": {
                "BackgroundMusic": "Music/bonus_game.ogg",
                "SoundPopupWelcome": CHEER,
                "SoundEvilQueenChooseApple": BELL,
                "SoundAppleWin": "coins.wav",
                "SoundAppleLose": "slots_reel_stop.wav",
                "SoundPopupSummary": "Gift_Level_Up.wav",
                "SoundCounterWin": "SB_collect.wav",
                "SoundPopupSummaryClose": CLICK,
            },
        },
    },
    weights={"WildCard": 4.7},
    server={
        "Symbols": (
            {f"Icon{i}": None for i in (6, 10)}
            | {
                name: {"PayRule": rule, "Weight": weight, "Pays": pays} | ({"Tall": 2} if name in FIGURES else {})
                for name, (rule, weight, pays) in PAYS.items()
            }
            | {"Icon15": {"Weight": 0}}
        ),
        "Features": {
            "Win": {"Symbol": "Icon9"},
            "BigWin": {"Symbol": "Icon11"},
            "MegaWin": {"Symbol": "Icon13"},
            "EpicWin": {"Symbol": "Icon14"},
            "LyingSymbol": {"Symbol": "Icon15", "Places": [[0, 1], [3, 4]], "Key": "IconTurnHorizontal"},
            "Kisses": {
                "Pair": ["Icon15", "Icon13"],
                "EitherWay": True,
                "Shows": [["Icon13", 2, 1], ["Icon15", 3, 1], ["Icon15", 4, 1]],
                "Multipliers": {"5": 60, "10": 30, "25": 10},
                "Forgets": ["IconTurnHorizontal"],
            },
            "Respins": {
                "Symbol": "Icon11",
                "Reels": [0, 1, 2, 3, 4],
                "Needed": 3,
                "Name": "Mirror",
                "Without": "Icon15",
            },
        },
    },
    bonus_steps=[
        {
            "Decision": "Pick",
            "Options": [option(1, "Selection", 1, 1, name="Life")],
        },
        {
            "Decision": "Row",
            "KeepsLives": True,
            "Options": [
                option(2 + i, "Multiplier", value, 4, name=f"Apple{value}")
                for i, value in enumerate((10, 20, 30, 50, 75))
            ]
            + [
                {
                    "Id": 9,
                    "Name": "Poison",
                    "RewardType": "Strike",
                    "RewardValue": 0,
                    "Weight": 2,
                    "Memory": {"IconTurnHorizontal": True},
                }
            ],
        },
        {
            "Decision": "Consolation",
            "Options": [option(10, "Multiplier", 20, name="Consolation")],
        },
    ],
    files={
        "stage_phone.ccbi": stage("phone"),
        "stage_tablet.ccbi": stage("tablet"),
        "caption.ccbi": CAPTION,
        "panel.ccbi": PANEL,
        "stars.ccbi": STARS,
        "kiss.ccbi": KISS,
        "warning.ccbi": WARNING,
        "bonus.ccbi": BONUS,
        "bonus_apple.ccbi": APPLE,
        "bonus_eater.ccbi": EATER,
        "bonus_queen.ccbi": QUEEN,
        "bonus_board.ccbi": BOARD,
        "bonus_sleeper.ccbi": SLEEPER,
        "bonus_rescuer.ccbi": RESCUER,
    },
    pictures=PICTURES,
    sounds={f"{ZONE}_win_{i}.wav": "slots_win.wav" for i in range(1, 12)},
    texts={
        "pick_bonus_rules": (
            "Snow White eats your apples, and all that they are worth is yours. But one of them is poisoned!"
        ),
        f"{ZONE}_message_SingleRespinLeft": "%d respin left",
        f"{ZONE}_message_MultipleRespinsLeft": "%d respins left",
    },
    rules=(
        (
            "WildCard",
            (
                "Stands for every symbol but those on their signs. Three pairs of twins on different reels ask the"
                " mirror: one respin for each."
            ),
        ),
        ("Scatter", "Three roses bring eight free spins, and all wins are doubled."),
        (
            "Bonus",
            (
                "Three poisoned apples lead to the Queen. After one of hers Snow White lies on the reels until you"
                " raise your bet, or the Prince lands beside her: his kiss pays up to 25 bets."
            ),
        ),
    ),
)
