"""Easter Bunny: painted eggs, golden ones that a bunny throws, and butterflies that fill a jar."""
import math
from functools import partial

from draw import rounded, shape, star, symbol, text
from fields_kit import cells, line
from game_files import FallingItems, picks
from layouts import (
    CREAM,
    GOLD,
    MIDDLE,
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
    title,
    welcome,
)
from motifs import animals, around, circle, curve, ellipse, scaled, scenery, treasures
from sheets import alone, gradients
from slot_kit import BoardGame, medal

ZONE, PREFIX = "redivezevoradudo", "RediveZevoradudo"
INK = "#4a1c5c"

# ---- Eggs, in boxes of 130 × 130

EGG = "M65,8 C92,8 110,46 110,76 C110,104 90,122 65,122 C40,122 20,104 20,76 C20,46 38,8 65,8 Z"


def flower(x, y, size, color, middle="#ffe27a"):
    return "".join(circle(u, v, 0.42 * size, color) for u, v in around(x, y, 0.62 * size, 5, -math.pi / 2)) + circle(
        x, y, 0.32 * size, middle
    )


def waves(y, color, width=8, up=10):
    return curve(f"M10,{y} " + " ".join(f"q8,{-up if i % 2 else up} 16,0" for i in range(7)), color, width)


LOOKS = {  # from the cheapest one on: light, full and dark, and what is painted on it
    "Dotted": (
        ("#e4ffd0", "#8cdc5c", "#3c8c24"),
        "".join(
            circle(x, y, 8, "#fff")
            for x, y in ((40, 40), (66, 30), (92, 44), (34, 72), (60, 62), (88, 76), (46, 100), (76, 104))
        ),
    ),
    "Striped": (
        ("#d8f4ff", "#5cc0f0", "#1c64a8"),
        "".join(
            curve(f"M0,{y} H130", color, 9)
            for y, color in ((34, "#fff"), (58, "#ffe27a"), (82, "#fff"), (104, "#ffe27a"))
        ),
    ),
    "Waved": (("#fff0d0", "#ffb04a", "#c05c0c"), waves(40, "#fff") + waves(66, "#d8402c") + waves(92, "#fff")),
    "Checked": (
        ("#f0e0ff", "#b07cf0", "#5c2ca8"),
        "".join(
            f'<path d="M{x},{y} l13,13 l-13,13 l-13,-13 Z" fill="{"#fff" if (x + y) % 4 else "#ffd24a"}"/>'
            for y in (22, 54, 86)
            for x in (33, 65, 97)
        ),
    ),
    "Starry": (
        ("#c8d8ff", "#4a6cf0", "#14288c"),
        "".join(
            f'<path d="{star(x, y, r, r * 0.45)}" fill="#ffe27a"/>'
            for x, y, r in ((48, 38, 12), (82, 34, 9), (62, 68, 15), (94, 72, 9), (36, 84, 10), (78, 102, 11))
        ),
    ),
    "Daisy": (
        ("#fffbd0", "#ffe04a", "#d08a0c"),
        flower(48, 42, 17, "#fff", "#f08a1c")
        + flower(86, 56, 15, "#fff", "#f08a1c")
        + flower(52, 88, 18, "#fff", "#f08a1c")
        + flower(88, 98, 12, "#fff", "#f08a1c"),
    ),
    "Tulip": (
        ("#ffe0f0", "#ff7cb8", "#c01c70"),
        "".join(
            curve(f"M{x},{y + 8} v22", "#2c9c3c", 5)
            + shape(f"M{x - 11},{y - 8} l6,7 l5,-10 l5,10 l6,-7 v12 q-11,12 -22,0 Z", "#fff04a", "#c06c0c", 2)
            for x, y in ((44, 44), (86, 44), (65, 82))
        ),
    ),
    "Hearty": (
        ("#ffc0b0", "#f02c3c", "#84000c"),
        "".join(
            f'<path transform="translate({x} {y}) scale({s})" d="M0,12 C-26,-8 -12,-28 0,-14 C12,-28 26,-8 0,12 Z"'
            ' fill="#fff"/>'
            for x, y, s in ((65, 44, 1.1), (40, 82, 0.85), (90, 82, 0.85), (65, 106, 0.7))
        ),
    ),
}


def egg(kind):
    colors, paint = LOOKS[kind]
    return (
        gradients(**{f"egg{kind}": colors})
        + f'<clipPath id="eggShape"><path d="{EGG}"/></clipPath>'
        + symbol(
            (
                f'<path d="{EGG}" fill="url(#egg{kind})"/><g clip-path="url(#eggShape)">{paint}</g><path d="{EGG}"'
                f' fill="none" stroke="{INK}" stroke-width="5"/>'
            )
            + ellipse(45, 40, 8, 17, "#fff", opacity=0.7, turn=24)
        )
    )


def golden(words="", glow=0):
    body = (f'<circle cx="65" cy="65" r="65" fill="url(#glow)" opacity="{glow}"/>' if glow else "") + symbol(
        shape(EGG, "url(#gold)", "#6b3300", 5)
        + curve("M24,58 q10,-9 20,0 t20,0 t20,0 t20,0 M22,82 q11,-9 22,0 t22,0 t22,0 t20,0", "#fff6c0", 5)
        + ellipse(45, 36, 8, 15, "#fff", opacity=0.8, turn=24)
    )
    return body + (text(65, 82, 38, words, "url(#gold)", "#3a0a02", 11) if words else "")


def broken(fill="url(#gold)"):
    """Its lower half, in which the prize lay."""
    return symbol(
        shape("M20,72 L34,60 L46,74 L60,58 L74,74 L88,58 L98,70 L110,64 Q114,122 65,122 Q16,122 20,72 Z", fill, INK, 5)
        + shape(
            "M20,72 L34,60 L46,74 L60,58 L74,74 L88,58 L98,70 L110,64 L106,76 Q65,94 24,80 Z",
            "#5c3a1c",
            "none",
            0,
            opacity=0.4,
        )
    )


def fly(fold=1.0):
    return (
        f'<g transform="translate({65 - 65 * fold:.1f} 0) scale({fold} 1)">'
        f'{treasures.butterfly(("#fff0a8", "#ff9a2c", "#c0340c"), "#fff")}</g>'
    )


def scatter():
    return medal(GAME, animals.rabbit, "FREE", "SPINS")


def bonus():
    return medal(GAME, partial(egg, "Daisy"), "", "BONUS")


def trail(kind):
    """Behind a flying egg: 160 × 70, to the left."""
    color = LOOKS[kind][0][1]
    return (
        f'<linearGradient id="trail{kind}"><stop offset="0" stop-color="{color}" stop-opacity="0"/><stop offset="1"'
        f' stop-color="{color}" stop-opacity="0.9"/></linearGradient><path d="M0,35 Q90,2 156,14 Q164,35 156,56'
        f' Q90,68 0,35 Z" fill="url(#trail{kind})"/>'
        + "".join(
            f'<path d="{star(24 + i * 27, 35 + (-1) ** i * 13, 8, 3, 4)}" fill="#fff" opacity="0.9"/>' for i in range(5)
        )
    )


# ---- The bunny


def bunny(arm=0):
    """190 × 260; his right arm goes from 0 to 1 when he throws."""
    fur = gradients(bunnyFur=("#ffffff", "#f0e8f8", "#c0b0d4"), bunnyVest=("#8cd0ff", "#3a7cd8", "#14348c"))
    reach = (150, 168) if arm == 0 else (176, 96) if arm < 1 else (186, 140)
    return (
        fur
        + symbol(
            shape("M50,236 Q30,256 62,256 H88 V232 Z M140,236 Q160,256 128,256 H102 V232 Z", "url(#bunnyFur)", INK, 4)
            + shape("M58,126 Q30,180 48,236 Q95,256 142,236 Q160,180 132,126 Z", "url(#bunnyFur)", INK, 4.5)
            + shape(
                "M58,130 Q44,170 50,206 Q95,224 140,206 Q146,170 132,130 Q95,146 58,130 Z", "url(#bunnyVest)", INK, 4
            )
            + circle(95, 164, 5, "#ffe27a", INK, 2)
            + circle(95, 188, 5, "#ffe27a", INK, 2)
            + ellipse(40, 176, 13, 26, "url(#bunnyFur)", INK, 4, turn=20)
            + curve(f"M134,146 Q158,152 {reach[0]},{reach[1]}", INK, 27)
            + curve(f"M134,146 Q158,152 {reach[0]},{reach[1]}", "#f4ecfa", 19)
        )
        + f'<g transform="translate(24 -2) scale(1.09)">{animals.rabbit()}</g>'
        + shape("M95,138 L70,126 Q66,140 70,152 Z M95,138 L120,126 Q124,140 120,152 Z", "url(#red)", "#5c000c", 3)
    )


# ---- The field

COLUMNS, ROWS, CELL = 7, 5, (78, 80)
SIZE = COLUMNS * CELL[0], ROWS * CELL[1]
CENTER = 565, 334
LEFT, BOTTOM = CENTER[0] - SIZE[0] / 2, CENTER[1] - SIZE[1] / 2


def field():
    """With its rim, 582 × 436."""
    blooms = "".join(
        flower(x, y, 14, ("#fff", "#ff9ad0", "#ffd24a")[i % 3], "#f08a1c")
        for i, (x, y) in enumerate(
            [(16 + 50 * i, y) for i in range(12) for y in (12, 424)]
            + [(x, 62 + 52 * i) for i in range(7) for x in (12, 570)]
        )
    )
    return (
        gradients(fieldRim=("#c8f07a", "#5cb02c", "#2c6c14"))
        + rounded(3, 3, 576, 430, 26, "url(#fieldRim)", "#1c4c0c", 5)
        + rounded(16, 16, 550, 404, 16, "#2c5c9c", "#fff6c0", 3)
        + cells(COLUMNS, ROWS, CELL, 18, 18, ("#b8e4ff", "#98d0f4"), 16)
        + blooms
    )


# ---- The jar of butterflies, 110 × 250


def jar():
    return (
        shape(
            "M22,24 H88 V40 Q106,48 106,76 V222 Q106,246 82,246 H28 Q4,246 4,222 V76 Q4,48 22,40 Z", "#e8f8ff", INK, 4
        ).replace("/>", ' fill-opacity="0.45"/>')
        + rounded(16, 6, 78, 24, 8, "url(#gold)", "#6b3300", 4)
        + curve("M18,84 V190", "#fff", 8, 0.8)
    )


def nectar():
    """What fills it: 94 × 196."""
    return (
        '<linearGradient id="nectar" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#ffe27a"/>'
        '<stop offset="1" stop-color="#ff7a2c"/></linearGradient>'
        + shape("M2,2 H92 V172 Q92,194 70,194 H24 Q2,194 2,172 Z", "url(#nectar)", "#c0500c", 2, opacity=0.85)
        + "".join(circle(14 + i * 31 % 70, 20 + i * 47 % 160, 4, "#fff", opacity=0.5) for i in range(11))
    )


# ---- Layouts. Timelines move what they name


BUNNY = layout(
    "The bunny comes, throws, and goes.",
    sprite(
        f"{ZONE}/bunny_0.png",
        (0, 0),
        during={
            "throw": {
                "frame": [
                    (0, f"{ZONE}/bunny_0.png"),
                    (0.4, f"{ZONE}/bunny_1.png"),
                    (0.8, f"{ZONE}/bunny_2.png"),
                    (1.3, f"{ZONE}/bunny_0.png"),
                ],
                "rotation": [(0, 0), (0.4, -8), (0.8, 9), (1.3, 0)],
            },
            "appear": {"scale": [(0, 1), (0.3, 1.12), (0.6, 1, "bounceOut")]},
            "disappear": {"scale": [(0, 1), (0.3, 0.92), (0.6, 1)]},
        },
        tag=2,
    ),
    sprite(f"{ZONE}/golden_egg.png", (62, -36), scale=0.42, tag=1),
    timelines=[timeline("throw", 1.3), timeline("appear", 0.6), timeline("disappear", 0.6)],
)
FLUTTER = [(0, 1), (0.15, (0.35, 1)), (0.3, 1), (0.45, (0.35, 1)), (0.6, 1)]
BUTTERFLY = layout(
    "A butterfly that flaps its wings.",
    sprite(
        f"{ZONE}/butterfly.png",
        (0, 0),
        scale=0.5,
        tag=1,
        during={
            name: {
                "scale": [
                    (time, tuple(0.5 * part for part in (scale if isinstance(scale, tuple) else (scale, scale))))
                    for time, scale in FLUTTER
                ]
            }
            for name in ("flap", "win")
        },
    ),
    timelines=[timeline("flap", 0.6), timeline("win", 0.6, next="win")],
)
SPARKS = layout(
    "Lights over the jar.",
    *(
        sprite(
            f"{ZONE}/spark.png",
            (x, y),
            scale=0.5,
            during={"sparks": {"opacity": [(0, 0), (start, 0), (start + 0.4, 255), (start + 0.8, 0), (3, 0)]}},
        )
        for x, y, start in ((16, 60, 0.1), (84, 120, 1), (30, 190, 1.9))
    ),
    timelines=[timeline("sparks", 3, next="sparks")],
)
INVASION = layout(
    "Butterflies leave the jar and fill the screen.",
    *(
        sprite(
            f"{ZONE}/butterfly.png",
            (900, 250),
            scale=0.2,
            visible=False,
            during={
                "invade": {
                    "visible": [(0, True)],
                    "position": [
                        (0.08 * i, 900, 250),
                        (1 + 0.08 * i, 170 + i * 331 % 800, 150 + i * 197 % 380, "sineOut"),
                        (2.6, 170 + i * 431 % 800, 700),
                    ],
                    "scale": [(0, 0.2), (1 + 0.08 * i, 0.9)],
                }
            },
        )
        for i in range(14)
    ),
    timelines=[timeline("invade", 2.6)],
    size=(1136, 640),
)
HUNT = layout(
    "Eggs for everybody.",
    page(
        sprite("glow.png", MIDDLE, scale=(8, 5)),
        title("Egg hunt!", MIDDLE, size=120, stroke=8, outline=INK),
        visible=False,
        during={"hunt": {"visible": [(0, True), (2, False)], "scale": [(0, 0.3), (0.5, 1, "backOut 2"), (2, 1.05)]}},
    ),
    timelines=[timeline("hunt", 2)],
)

JAR = node(
    sprite(f"{ZONE}/jar.png", (55, 125)),
    sprite(f"{ZONE}/nectar.png", (55, 106), name="CashMeterSampleSprite"),
    include(f"{ZONE}_sparks.ccbi", at=(0, 0), name="AnimatedSparksCCB"),
    node(
        node(name="ButterflySparklesHolder"),
        include(f"{ZONE}_butterfly.ccbi", name="CashMeterButterfly"),
        name="ButterflyMoverNode",
    ),
    at=(863, 180),
    size=(110, 205),
    name="CashMeterContainer",
)
FOREGROUND = page(
    JAR,
    label(None, 24, (918, 136), CREAM, stroke=3, name="ButterfliesCounterLabel"),
    sprite(f"{ZONE}/sign.png", (918, 478)),
    label(None, 24, (918, 470), CREAM, stroke=3, name="AccumulatedCashLabel"),
)
HINTS = node(
    sprite(f"{ZONE}/title.png", (0, 0), scale=0.32, tag=1),
    label("Butterflies fill the jar", 17, (0, 0), CREAM, width=120, tag=2, opacity=0),
    label("A full jar pays!", 17, (0, 0), CREAM, width=120, tag=3, opacity=0),
    at=(212, 520),
    tag=700,
)
BAR = Node(
    "Layout",
    label("+%s", 34, (632, 42), GOLD, stroke=4, tag=901, dimensions=(220, 46), align="center"),
    node(at=(632, 110), tag=902),
    node(at=(632, 42), tag=903),
    file="Layouts/game_control_bar.ccbi",
)


def game_layout():
    def cell(column, row):
        return LEFT + CELL[0] * (column + 0.5), BOTTOM + CELL[1] * (row + 0.5)

    lines = [sprite(f"{ZONE}/line_v.png", cell(i, 2), tag=119 + i) for i in range(COLUMNS)] + [
        sprite(f"{ZONE}/line_h.png", cell(3, i), tag=119 + COLUMNS + i) for i in range(ROWS)
    ]
    return layout(
        "The meadow. Its pages are the field with the bunny, the control bar, the display of free spins, and the jar.",
        page(
            sprite(f"{ZONE}_scene.png", MIDDLE, scale=1.25),
            HINTS,
            include(f"{ZONE}_bunny.ccbi", at=(216, 262), tag=701),
            sprite(f"{ZONE}/field.png", CENTER),
            *lines,
            sprite(f"{ZONE}/{PREFIX}Bonus.png", (178, 438), scale=0.52, tag=569),
            sprite(f"{ZONE}/{PREFIX}Scatter.png", (250, 438), scale=0.52, tag=570),
            Node("Sprite", size=SIZE, anchor=(0.5, 0.5), position=CENTER, tag=566),
            label(None, 76, CENTER, GOLD, font="Fonts/LobsterTwo-BoldItalic.otf", stroke=8, outline=INK, tag=565, z=18),
            include(f"{ZONE}_invasion.ccbi", tag=702, z=30),
            include(f"{ZONE}_hunt.ccbi", tag=703, z=31),
        ),
        BAR,
        include("Layouts/Games/free_rounds_display.ccbi"),
        FOREGROUND,
    )


WINNERS = [(328, 300), (808, 300), (568, 300)]  # left, right, middle: as their labels are called
POPUP = layout(
    "The jar is full.",
    page(
        plate((720, 430), MIDDLE),
        title("The jar is full!", (568, 478)),
        label("Pick a butterfly: it multiplies your coins.", 24, (568, 428), width=600),
        plate((300, 60), (568, 186)),
        label(None, 38, (568, 187), CREAM, name="CollectedCashLabel"),
        menu(
            *(
                Node("SpriteMenuItem", normal=f"{ZONE}/butterfly.png", anchor=(0.5, 0.5), position=place)
                for place in WINNERS
            ),
            name="ButterfliesMenu",
        ),
        node(
            *(node(include(f"{ZONE}_butterfly.ccbi", tag=1, scale=2), node(tag=2), at=place) for place in WINNERS),
            name="WinningButterfliesNode",
            visible=False,
        ),
        *(
            label(None, 46, (x, y + 40), GOLD, stroke=5, outline=INK, name=name)
            for (x, y), name in zip(WINNERS, ("LeftMultiplierLabel", "RightMultiplierLabel", "CenterMultiplierLabel"))
        ),
        label("x", 20, (568, 352), opacity=150, name="LostWinSampleLabel"),
        tag=1,
    ),
)
POPUP_PATHS = {
    name: "1," + POPUP.root.children[0].path(name)
    for name in (
        "CollectedCashLabel",
        "ButterfliesMenu",
        "WinningButterfliesNode",
        "LeftMultiplierLabel",
        "RightMultiplierLabel",
        "CenterMultiplierLabel",
        "LostWinSampleLabel",
    )
}

# ---- The egg hunt

NESTS = [(248 + 128 * i + 64 * (j % 2), 450 - 118 * j) for j in range(3) for i in range(6 - j % 2)]


def garden():
    """Three slopes, one for each row of nests, with the bunny beside them."""
    basket = "".join(
        f'<g transform="translate({x} {y}) rotate({turn} 26 26) scale(0.42)">{alone(egg(kind))}</g>'
        for x, y, turn, kind in ((2, 4, -16, "Hearty"), (54, 6, 14, "Starry"), (28, -4, 0, "Dotted"))
    ) + (
        gradients(wicker=("#ffd89a", "#c8843c", "#6c3c14"))
        + shape("M0,38 H112 L98,92 Q56,102 14,92 Z", "url(#wicker)", INK, 4)
        + curve("M6,56 H106 M10,74 H102 M26,40 L32,94 M56,40 V98 M86,40 L80,94", INK, 3, 0.4)
        + curve("M0,40 H112", "#6c3c14", 9)
        + curve("M0,40 H112", "#ffd89a", 4)
    )
    return (
        scenery.sky("day")
        + scenery.clouds()
        + scenery.tree(110, 262, 150)
        + scenery.tree(1030, 262, 150, leaves="pink")
        + scenery.hills(226, ("#c8f0a8", "#8cd078"), 0.6, 12)
        + scenery.hills(322, ("#b8ec7a", "#6cc048"), 2.2, 10)
        + scenery.hills(416, ("#a4e45c", "#3c9c34", "#1c6c2c"), 4, 10)
        + scenery.grass(250, "#9ce070", 90, ("#fff", "#ff8cc4", "#ffe27a"))
        + scenery.at_layout(
            f'<g transform="translate(4 300) scale(0.68)">{alone(bunny())}</g>'
            f'<g transform="translate(1016 392)">{alone(basket)}</g>'
        )
    )


def nest():
    """130 × 60: an egg's lower end stands in it."""
    straws = "".join(
        curve(
            (
                f"M{8 + i * 29 % 100},{16 + i * 13 % 30} q{10 + i % 3 * 5},{8 - i % 4 * 5}"
                f" {24 + i % 4 * 4},{-2 + i % 3 * 4}"
            ),
            color,
            3.4,
        )
        for i in range(22)
        for color in (("#fff0b0", "#c88a34", "#f0c060")[i % 3],)
    )
    return gradients(straw=("#f8d478", "#c88a34", "#7c4c14")) + symbol(
        shape("M4,12 Q65,34 126,12 Q124,48 92,54 Q65,58 38,54 Q6,48 4,12 Z", "url(#straw)", "#5c340c", 4) + straws
    )


PRIZE = layout(
    "A prize comes out of an egg.",
    node(
        sprite("glow.png", (0, 0), scale=0.9),
        sprite(f"{ZONE}/golden_egg.png", (0, 18), scale=0.5, tag=2),
        label(None, 38, (0, 0), CREAM, stroke=5, outline=INK, tag=1),
        tag=1,
        during={"reveal": {"scale": [(0, 0), (0.4, 1.15, "backOut 2"), (0.7, 1)]}},
    ),
    timelines=[timeline("reveal", 0.9)],
)
SHELL = layout(
    "An egg that breaks, or says that it is there.",
    sprite(
        f"{ZONE}/broken.png",
        (0, 0),
        scale=0.8,
        tag=1,
        visible=False,
        during={"open": {"visible": [(0, True)], "scale": [(0, 0.9), (0.3, 0.8)]}, "recover": {"visible": [(0, True)]}},
    ),
    sprite(
        f"{ZONE}/spark.png",
        (22, 28),
        scale=0,
        tag=2,
        during={"highlight": {"scale": [(0, 0), (0.3, 1), (0.6, 0)], "rotation": [(0, 0), (0.6, 180)]}},
    ),
    timelines=[timeline("open", 0.3), timeline("recover", 0.1), timeline("highlight", 0.6)],
)
TOTAL = layout(
    "What the eggs have held.",
    plate((220, 56), (0, 0)),
    label("0", 34, (0, 1), CREAM, tag=1, during={"update": {"scale": [(0, 1), (0.25, 1.3), (0.5, 1)]}}),
    timelines=[timeline("update", 0.5)],
)


def layer(*children, **more):
    return Node("Layer", *children, size=(1136, 640), **more)


KINDS = list(LOOKS)
EGGS = layer(
    menu(
        *(
            Node(
                "SpriteMenuItem",
                normal=f"{ZONE}/hunt_{KINDS[i % 8]}.png",
                disabled=f"{ZONE}/broken.png",
                anchor=(0.5, 0.5),
                position=place,
            )
            for i, place in enumerate(NESTS)
        ),
        name="EggsMenu",
    ),
    *(sprite(f"{ZONE}/nest.png", (x, y - 40), scale=0.85) for x, y in NESTS),
    node(*(include(f"{ZONE}_shell.ccbi", at=place) for place in NESTS), name="EggAnimationsNode"),
    node(*(include(f"{ZONE}_prize.ccbi", at=place) for place in NESTS), name="EggRewardsNode", z=5),
    node(name="ArrivalSampleCCB", at=(408, 60), scale=0.4),
    include(f"{ZONE}_total.ccbi", at=(408, 60), name="TotalWinLabelCCB"),
    label("WIN", 20, (272, 60), GOLD),
    plate((200, 56), (738, 60)),
    label("Eggs left", 20, (712, 60)),
    label("0", 32, (800, 60), CREAM, name="LivesLabel"),
    name="Game",
)
WELCOME, SUMMARY = welcome(), summary(700, 701, 702, 704)
BONUS = layout(
    "The egg hunt. Its pages are the meadow, the eggs, two free ones, the welcome and the summary.",
    layer(sprite(f"{ZONE}_garden.png", MIDDLE, scale=1.25), name="Background"),
    EGGS,
    layer(name="GameplayOverlay"),
    layer(name="Animation"),
    layer(*WELCOME.children, name="Welcome"),
    layer(*SUMMARY.children, name="Congratulations"),
)
PAGES = {
    name: BONUS.root.path(name)
    for name in ("Background", "Game", "GameplayOverlay", "Animation", "Welcome", "Congratulations")
}
STEPS = picks([6], [3, 3, 5, 5, 5, 8, 8, 10, 10, 12, 15, 20, 20, 25, 40, 60, 100])


# ---- The pictures by their frames

PICTURES = {
    f"{ZONE}/field.png": (582, 436, field),
    f"{ZONE}/jar.png": (110, 250, jar),
    f"{ZONE}/nest.png": (130, 60, nest),
    f"{ZONE}/nectar.png": (94, 196, nectar),
    f"{ZONE}/spark.png": (60, 60, lambda: f'<path d="{star(30, 30, 29, 5, 4)}" fill="#fff"/>'),
    f"{ZONE}/sign.png": (
        150,
        64,
        lambda: rounded(3, 3, 144, 58, 14, "url(#red)", "#fff6c0", 4)
        + text(75, 20, 13, "COLLECTED", "#ffe27a", "#5c000c", 2),
    ),
    f"{ZONE}/butterfly.png": (130, 130, fly),
    f"{ZONE}/golden_egg.png": (130, 130, golden),
    f"{ZONE}/broken.png": (130, 130, lambda: broken("#fff4dc")),
    f"{ZONE}/golden_wild.png": (130, 130, lambda: golden("", 0.9)),
    f"{ZONE}/{PREFIX}WildCard.png": (130, 130, lambda: golden("WILD")),
    f"{ZONE}/WildCard.png": f"{ZONE}/{PREFIX}WildCard.png",
    f"{ZONE}/line_h.png": (SIZE[0], CELL[1], partial(line, SIZE[0], CELL[1])),
    f"{ZONE}/line_v.png": (CELL[0], SIZE[1], partial(line, CELL[0], SIZE[1])),
}
PICTURES |= {f"{ZONE}/bunny_{i}.png": (190, 260, partial(bunny, i / 2)) for i in range(3)}
for _i, _kind in enumerate(LOOKS):
    PICTURES |= {
        f"{ZONE}/{_kind}Egg.png": (130, 130, partial(egg, _kind)),
        f"{ZONE}/{PREFIX}Icon{_i + 1}.png": f"{ZONE}/{_kind}Egg.png",
        f"{ZONE}/trail_{_kind}Egg.png": (160, 70, partial(trail, _kind)),
        f"{ZONE}/hunt_{_kind}.png": (104, 104, lambda kind=_kind: scaled(0.8, egg(kind))),
    }
PICTURES |= {f"{ZONE}/golden_core_{i}.png": (130, 130, lambda i=i: golden("", 0.5 + 0.2 * i)) for i in range(3)}
PICTURES |= {
    f"{ZONE}/{name}_{i + 1:02}.png": (130, 130, partial(fly, fold))
    for name in ("CashBack",)
    for i, fold in enumerate((1, 0.7, 0.35, 0.7))
}
for _name, _draw in (("Scatter", scatter), ("Bonus", bonus), ("CashBack", fly)):
    PICTURES |= {f"{ZONE}/{PREFIX}{_name}.png": (130, 130, _draw), f"{ZONE}/{_name}.png": f"{ZONE}/{PREFIX}{_name}.png"}

SOUNDS = {
    "EggsFalling": "SB_tick",
    "RandomWilds": "QZ_startspin",
    "BonusIconWin": "Gift_Free_Rounds",
    "CrossIconsWin": "DB_sparkle_animation",
    "EggIconWin": "slots_win",
    "ScatterIconWin": "slots_scatter",
    "CashMeterUpdated": "SB_Light",
    "ButterfliesInvasion": "Gift_Level_Up",
    "PayTableNextPage": "button_click",
    "PayTablePrevPage": "button_click",
}
CHEERS = [
    "Eggcellent!",
    "Hop, hop!",
    "Eggstra!",
    "Eggciting!",
    "What a basket!",
    "Eggstraordinary!",
    "Hoppy days!",
    "Full of eggs!",
    "Bunny magic!",
    "All eggs!",
    "Eggsplosion!",
]
WHOLE = [2, 2, 3, 3, 5, 5, 7, 8]
PAYS = {
    f"Icon{i + 1}": {
        "PayRule": kind,
        "Pays": [0, 0, WHOLE[i], 3 * WHOLE[i], 10 * WHOLE[i], 25 * WHOLE[i], 100 * WHOLE[i]],
        "Weight": 10 - i // 2,
    }
    for i, kind in enumerate(LOOKS)
}
CASHBACK = {
    "TagPaths": (
        {
            name: FOREGROUND.path(name)
            for name in ("ButterfliesCounterLabel", "AccumulatedCashLabel", "CashMeterContainer")
        }
        | {name: JAR.path(name) for name in ("CashMeterSampleSprite", "AnimatedSparksCCB", "ButterflyMoverNode")}
        | {name: JAR.children[3].path(name) for name in ("CashMeterButterfly", "ButterflySparklesHolder")}
        | {"CashbackInvasionCCB": "702"}
    ),
    "ShouldRevertDirection": False,
    "ButterflyTimelineName": "flap",
    "InvasionTimelineName": "invade",
    "SparksTimelineName": "sparks",
    "ButterflySparklesConfig": f"{ZONE}_sparkles.plist",
}
SPARKLES = """<?xml version="1.0" encoding="UTF-8"?>
<plist version="1.0">
<dict>
	<key>mostParticles</key><string>30</string>
	<key>duration</key><string>0.8</string>
	<key>emissionRate</key><string>30</string>
	<key>life</key><string>0.7 0.2</string>
	<key>angle</key><string>90 180</string>
	<key>belonging</key><string>grouped</string>
	<key>endColor</key><string>255 255 255 0 0 0 0 0</string>
	<key>startSize</key><string>22 8</string>
	<key>speed</key><string>90 40</string>
	<key>frame</key><string>redivezevoradudo/spark.png</string>
</dict>
</plist>
"""
GAME = BoardGame(
    PREFIX,
    "Easter Bunny",
    ("#ffe0f4", "#f07cc0", "#7a1c6c"),
    [f"Icon{i}" for i in range(8, 0, -1)],
    icon=animals.rabbit,
    scene=scenery.meadow,
    backgrounds={"garden": garden},
    note="So many side by side, in a row or in a column, pay that times the bet on a line.",
    weights={"WildCard": 1.8},
    rules=(
        ("WildCard", "Stands for every egg. Now and then the bunny throws some."),
        (
            "CashBack",
            "Twenty butterflies fill the jar. Then you get the coins that it has collected, up to five times.",
        ),
        ("Scatter", "Three of them anywhere bring eight free spins, and all wins are doubled."),
        ("Bonus", "Three of them anywhere lead to the egg hunt: open six eggs."),
    ),
    machine=FallingItems(COLUMNS, ROWS, COLUMNS + ROWS),
    bonus=bonus,
    bonus_steps=STEPS,
    pictures=PICTURES,
    files={
        f"{ZONE}.ccbi": game_layout(),
        f"{ZONE}_bunny.ccbi": BUNNY,
        f"{ZONE}_butterfly.ccbi": BUTTERFLY,
        f"{ZONE}_sparks.ccbi": SPARKS,
        f"{ZONE}_invasion.ccbi": INVASION,
        f"{ZONE}_hunt.ccbi": HUNT,
        f"{ZONE}_cashback.ccbi": POPUP,
        f"{ZONE}_sparkles.plist": SPARKLES,
        f"{ZONE}_bonus.ccbi": BONUS,
        f"{ZONE}_prize.ccbi": PRIZE,
        f"{ZONE}_shell.ccbi": SHELL,
        f"{ZONE}_total.ccbi": TOTAL,
    },
    settings={
        "PayTable": {"AtlasDescriptorTags": [ZONE]},
        "Game": {
            "InterfaceFileName": f"{ZONE}.ccbi",
            "PayRuleBasedPseudos": {kind: f"{kind}Egg" for kind in LOOKS}
            | {name: name for name in ("WildCard", "Scatter", "Bonus", "CashBack")},
            "MatrixStateAnimationSteps": [
                "ThrowGoldenEggs",
                "AnimateButterflies",
                "HighlightWinningEggs",
                "DestroyWinningEggs",
                "AnimateBonusCatch",
                "AnimateScatterCatch",
                "ShowCashbackPopup",
            ],
            "TagPaths": {
                "EggsDestinationNode": "903",
                "LineWinDestinationNode": "902",
                "LineWinTemplateLabel": "901",
                "BonusIntroductionCCB": "703",
            },
            "InfoLayerShouldSlide": True,
            "SpriteToCenterAnimation": {"BonusPresentationTimelineName": "hunt"},
            "GoldenEggsFeature": {
                "TagPaths": {"EasterBunnyCCB": "701", "GoldenEggSprite": "1"},
                "TimelineNames": {
                    "EasterBunnyAppearTimelineName": "appear",
                    "EasterBunnyDisappearTimelineName": "disappear",
                    "EasterBunnyThrowingTimelineName": "throw",
                },
                "FlightParameters": {
                    "GoldenEggsSpawnDelay": 0.8,
                    "GoldenEggsInitialVelocity": (60, 320),
                    "GoldenEggsAverageVelocity": 520,
                },
            },
            "LogoHintContainer": {
                "LogoHintsPanelTagPath": "700",
                "LogoContainerTag": 1,
                "RoundsHintStays": 2,
                "RoundsBetweenHints": 4,
                "RoundsBetweenCycles": 6,
                "UseCascadeOpacity": True,
                "CrossfadeDuration": 0.4,
            },
            "CashBackFeature": CASHBACK,
            "Matrix": {
                "MotivationLabelsLocaliztionKeyFormat": "redivezevoradudo_motivation_%u",
                "LineWinRewardFormat": "+%s",
                "LineWinRewardColors": {f"{kind}Egg": look[0][1] for kind, look in LOOKS.items()},
                "Timings": {
                    "DelayBetweenEggLaunches": 0.12,
                    "LineWinRewardMoveUpDuration": 0.5,
                    "LineWinRewardFadeOutDuration": 0.3,
                },
                "IconSprites": {
                    "IconsLocationFormat": f"{ZONE}/%s",
                    "FallbackIconDummyName": "WildCard",
                    "TrailSpriteNamesFormat": f"{ZONE}/trail_%s.png",
                    "TrailSpriteAnchorPoint": (1, 0.5),
                    "AnimatedItems": ["CashBack"],
                    "IconsAnimationFormat": f"frames:4, frameRate:12 @{ZONE}/%s_%%02d.png",
                    "ButterflyLaunchDelay": 0.3,
                    "ButterflyMaxVelocity": 700,
                    "ButterflyAcceleration": 900,
                    "FlyingEggMaxVelocity": 1500,
                    "FlyingEggAcceleration": 3000,
                    "SpecialsFadeOutDuration": 0.4,
                    "SpecialsFadeOutDelay": 0.3,
                    "GoldenWildFadeInDuration": 0.3,
                    "GoldenCoreSpriteFrameName": f"{ZONE}/golden_core_%d.png",
                    "GoldenWildSpriteFrameName": f"{ZONE}/golden_wild.png",
                },
            },
            "Popup": {
                "Cashback": {
                    "InterfaceFileName": f"{ZONE}_cashback.ccbi",
                    "AtlasDescriptorTags": ["general", ZONE],
                    "WinButterflyTimeline": "win",
                    "ButterflyMultiplierFormat": "x%d",
                    "ButterflySparklesConfig": f"{ZONE}_sparkles.plist",
                    "MultiplierPickedSoundName": "MoneyFlare.wav",
                    "DelayBeforeClosing": 1.5,
                    "TagPaths": POPUP_PATHS | {"SparklesHolderTagPath": "2", "ButterflyCCBTagPath": "1"},
                },
                "PublishCoupons": {"MultipleInARowShareCouponNameFormat": f"{PREFIX}%dInARowPublish"},
            },
            "Audio": {name: f"{ZONE}_{name}.wav" for name in SOUNDS},
        },
        "Bonus": {
            "TagPaths": {
                "Pages": PAGES,
                "StartButton": WELCOME.path("start"),
                "EggRewardLabelTagPath": "1,1",
                "EggRewardSpriteTagPath": "1,2",
                "EggAnimationSpriteTagPath": "1",
                "TotalWinLabelTTF": "1",
            }
            | {
                name: EGGS.path(name)
                for name in (
                    "EggsMenu",
                    "EggRewardsNode",
                    "EggAnimationsNode",
                    "ArrivalSampleCCB",
                    "TotalWinLabelCCB",
                    "LivesLabel",
                )
            },
            "RewardRevealingTimelineName": "reveal",
            "EggAnimationTimelineName": "open",
            "EggRecoveryTimelineName": "recover",
            "EggHighlightTimelineName": "highlight",
            "TotalWinUpdateTimelineName": "update",
            "EggRewardAverageVelocity": 700,
            "LocalizationKeys": {
                "FormulaNormalLocalizationKey": "redivezevoradudo_won",
                "FormulaScatterLocalizationKey": "redivezevoradudo_won_free",
                "FormulaBonusLocalizationKey": "redivezevoradudo_won",
                "FormulaScatterBonusLocalizationKey": "redivezevoradudo_won_free",
            },
            "Audio": {
                "BackgroundMusic": "Music/bonus_game.ogg",
                "EggPicked": "SB_tick.wav",
                "EggWin": "coins.wav",
                "GoldenEgg": "Gift_Free_Rounds.wav",
                "SummaryPopup": "Gift_Level_Up.wav",
                "WelcomePopup": "QZ_startspin.wav",
                "WinUpdate": "SB_Light.wav",
            },
        },
    },
    server={
        "Symbols": PAYS | {"CashBack": {"Weight": 1.5, "Needed": 1}},
        "PayTable": [{"Item": "CrossRound", "Name": "Cross", "Count": 20}],
        "Features": {
            "FallingItems": {"TurnsWild": [2, 4], "Chance": 0.08, "Leave": ["CashBack"]},
            "Collection": {
                "Items": {"Cross": {"Symbol": "CashBack", "Count": 20}},
                "By": "Icons",
                "Share": 5,
                "Multipliers": {"2": 6, "3": 3, "5": 1},
            },
        },
    },
    texts={f"redivezevoradudo_motivation_{i}": words for i, words in enumerate(CHEERS, 2)}
    | {
        "redivezevoradudo_won": "won × bet",
        "redivezevoradudo_won_free": "won × bet × free spins",
        "pick_bonus_title": "Egg hunt!",
        "pick_bonus_rules": "Open six eggs. All that they hold is yours.",
        f"PublishSpecialEventWindow_Title_{PREFIX}7InARowPublish": "A whole row of eggs!",
        f"PublishSpecialEventWindow_Desc_{PREFIX}7InARowPublish": "Send your friends some.",
    },
    sounds={f"{ZONE}_{name}.wav": f"{file}.wav" for name, file in SOUNDS.items()},
)
