"""Hungry Garden: plants that eat each other, and whoever feeds them."""

from draw import at, rounded, shape, symbol, text
from fields_kit import Pictures
from game_files import FallingItems, levels
from layouts import (
    CREAM,
    MIDDLE,
    SUMMARY,
    WELCOME,
    Node,
    appear,
    include,
    label,
    layout,
    menu,
    node,
    page,
    plate,
    sprite,
    timeline,
    title,
)
from motifs import both, circle, curve, ellipse, scenery
from sheets import gradients
from slot_kit import BoardGame

ZONE, PREFIX = "vevuzizurevav", "VevuzIzUrevav"
INK, OUTLINE = "#10300c", "#0c3808"

# ---- Plants, each in a box of 130 × 130

# Light, full and dark petals; how many, how long and wide; the face.
KINDS = {
    "Icon1": (("#d8ff9a", "#7cd83a", "#246c10"), 5, 30, 17, ("#f0ffb0", "#a4e04c")),
    "Icon2": (("#c8ecff", "#3a9cf4", "#083c8c"), 6, 28, 15, ("#fffac0", "#ffd84a")),
    "Icon3": (("#ffe0a0", "#ff8e1e", "#943800"), 8, 28, 12, ("#8c4a1c", "#5c2a08")),
    "Icon4": (("#fffbc8", "#ffd42a", "#a86c00"), 13, 30, 8, ("#a8622c", "#6c3410")),
    "Icon5": (("#ffb8a8", "#ee2a34", "#74040c"), 7, 27, 15, ("#ffe27a", "#f4a41e")),
    "Icon6": (("#e8c8ff", "#9a44ec", "#3c0878"), 5, 30, 19, ("#fffac0", "#ffd84a")),
    "Icon7": (("#ffd4ee", "#ff52b0", "#8c0850"), 9, 29, 12, ("#fff4c0", "#ffc83a")),
    "Icon8": (("#c0fff0", "#14c8b0", "#04544c"), 10, 31, 11, ("#ffd0e8", "#ff7ac0")),
}


def mouth(x, y, width, opening):
    """With teeth; from 0, shut, to 1."""
    height = 3 + 17 * opening
    teeth = "".join(
        f'<path d="M{x - width + i * width / 2:.1f},{y:.1f} l{width / 4:.1f},{4 + 4 * opening:.1f}'
        f' l{width / 4:.1f},{-4 - 4 * opening:.1f} Z" fill="#fff"/>'
        for i in range(4)
    )
    return (
        shape(
            (
                f"M{x - width},{y} Q{x},{y - 5 * opening} {x + width},{y} Q{x + width * 0.8},{y + height}"
                f" {x},{y + height} Q{x - width * 0.8},{y + height} {x - width},{y} Z"
            ),
            "#5c0818",
            INK,
            3,
        )
        + teeth
    )


def head(kind, opening=0.25, look=0, radius=1.0):
    """Around 65, 50."""
    (light, full, dark), count, length, width, face = KINDS[kind]
    petals = "".join(
        f'<ellipse cx="65" cy="{50 - 24 * radius}" rx="{width}" ry="{length * 0.62:.1f}" fill="url(#petal{kind})"'
        f' stroke="{dark}" stroke-width="3" transform="rotate({360 * i / count:.1f} 65 50)"/>'
        for i in range(count)
    )
    return (
        gradients(**{f"petal{kind}": (light, full, dark), f"face{kind}": (face[0], face[1])})
        + petals
        + circle(65, 50, 25, f"url(#face{kind})", dark, 3.6)
        + "".join(circle(x, 43, 7, "#fff", INK, 2.4) + circle(x + look, 44, 3.4, "#14101c") for x in (55, 75))
        + curve("M46,34 L60,38 M84,34 L70,38", INK, 3.4)
        + mouth(65, 54, 13, opening)
    )


def stalk():
    leaf = "M65,112 Q38,84 14,98 Q22,124 65,120 Z"
    return (
        gradients(leaf=("#b8f07a", "#3ca82c", "#0c5410"))
        + curve("M65,72 Q60,96 65,118", "#0c5410", 12)
        + curve("M65,72 Q60,96 65,118", "#5cc83c", 7)
        + both(shape(leaf, "url(#leaf)", "#0c4410", 3.4) + curve("M60,114 Q40,100 22,102", "#d8ffa8", 2, 0.7))
    )


def plant(kind, opening=0.25, look=0, turn=0):
    return symbol(stalk() + f'<g transform="rotate({turn} 65 112)">{head(kind, opening, look)}</g>')


def grown(draw, part):
    """From the ground on."""
    return f'<g transform="translate({65 - 65 * part:.1f} {122 - 122 * part:.1f}) scale({part})">{draw()}</g>'


def squashed(draw):
    return f'<g transform="translate(-7 18) scale(1.1 0.86)">{draw()}</g>'


def glowing(draw):
    return '<circle cx="65" cy="62" r="64" fill="url(#glow)"/>' + draw()


def plaque(word, size=32):
    return text(65, 124, size, word, "url(#gold)", OUTLINE, 11)


def trap(opening=0.3):
    """Two halves with long teeth."""
    lift = 30 * opening
    half = "M8,60 Q10,14 65,12 Q120,14 122,60 Q92,70 65,66 Q38,70 8,60 Z"
    teeth = "".join(
        f'<path d="M{x},62 l6,15 l6,-15 Z" fill="#fff" stroke="{INK}" stroke-width="2"/>' for x in range(16, 108, 15)
    )
    upper = (
        f'<g transform="translate(0 {-lift * 0.5:.1f})">'
        + shape(half, "url(#trap)", "#0c4410", 4)
        + "".join(circle(x, y, 5, "#ffe27a", opacity=0.8) for x, y in ((34, 40), (62, 28), (94, 42)))
        + "".join(circle(x, 20, 10, "#fff", INK, 3) + circle(x, 21, 4.4, "#14101c") for x in (46, 84))
        + teeth
        + "</g>"
    )
    lower = (
        f'<g transform="translate(0 {lift * 0.5:.1f})">'
        + shape("M10,62 Q38,74 65,70 Q92,74 120,62 Q118,102 65,104 Q12,102 10,62 Z", "url(#trap)", "#0c4410", 4)
        + "</g>"
    )
    return (
        gradients(trap=("#ff8aa8", "#d8245c", "#6c0830"))
        + ellipse(65, 64, 52, 8 + lift * 0.6, "#4c0820", INK, 3)
        + lower
        + upper
    )


def wild(opening=0.3):
    return symbol(trap(opening)) + plaque("WILD", 38)


def can(turn=0):
    """A watering can."""
    body = (
        gradients(tin=("#d8f4ff", "#5cb4e8", "#1c5c98"))
        + curve("M88,50 Q124,44 112,84 Q108,96 92,92", "#0c3468", 14)
        + curve("M88,50 Q124,44 112,84 Q108,96 92,92", "#8cd0f4", 7)
        + shape("M40,72 L14,34 L24,28 L44,56 Z", "url(#tin)", "#0c3468", 4)
        + shape("M4,38 L22,20 L30,30 L12,44 Z", "url(#tin)", "#0c3468", 4)
        + shape("M38,42 H94 L100,104 H34 Z", "url(#tin)", "#0c3468", 5)
        + ellipse(66, 42, 28, 8, "#0c3468")
        + curve("M46,56 L44,92", "#fff", 5, 0.6)
    )
    return f'<g transform="rotate({turn} 65 70)">{body}</g>'


def drops(step):
    return "".join(
        f'<path d="M{8 + i * 8 - step % 2 * 3},{50 + (i * 13 + step * 9) % 40} q5,8 0,12 q-5,-4 0,-12 Z" fill="#6cd0ff"'
        ' stroke="#0c3468" stroke-width="1.6"/>'
        for i in range(4)
    )


def scatter(step=None):
    return symbol(can() if step is None else can(-18)) + (drops(step) if step is not None else "") + plaque("FREE", 34)


def fly(x, y, size=1.0, turn=0):
    return (
        f'<g transform="translate({x} {y}) rotate({turn}) scale({size})">'
        + ellipse(-9, -12, 15, 8, "#e8f8ff", "#5c7c9c", 2, turn=30)
        + ellipse(9, -12, 15, 8, "#e8f8ff", "#5c7c9c", 2, turn=-30)
        + ellipse(0, 2, 11, 14, "#3c3c54", "#0c0c18", 3)
        + circle(-6, -12, 6, "#e83a4c", "#0c0c18", 2)
        + circle(6, -12, 6, "#e83a4c", "#0c0c18", 2)
        + curve("M-7,6 h14 M-7,0 h14", "#8c8cac", 2)
        + "</g>"
    )


def bonus(step=0):
    """A jar of flies."""
    jar = rounded(30, 22, 70, 16, 5, "url(#gold)", "#6b3300", 4) + shape(
        "M34,38 H96 Q108,46 106,64 L102,100 Q100,110 88,110 H42 Q30,110 28,100 L24,64 Q22,46 34,38 Z",
        "#d8f8ff",
        "#2c5c7c",
        5,
    ).replace('fill="#d8f8ff"', 'fill="#d8f8ff" fill-opacity="0.55"')
    places = ((48, 64), (82, 60), (64, 88), (88, 88))
    return symbol(
        jar
        + "".join(
            fly(x + (step * 5 + i * 3) % 9 - 4, y + (step * 7 + i * 5) % 11 - 5, 0.72, (step * 40 + i * 70) % 90 - 45)
            for i, (x, y) in enumerate(places)
        )
        + curve("M36,52 Q32,74 38,96", "#fff", 5, 0.8)
    ) + plaque("BONUS", 30)


def vine(length):
    """From the middle of its first plant on, 60 high."""
    leaves = "".join(
        shape(f"M{x},30 q6,{-20 * side} 22,{-22 * side} q2,{16 * side} -22,{22 * side} Z", "url(#leaf)", "#0c4410", 2.4)
        for i, x in enumerate(range(24, int(length) - 16, 34))
        for side in ((-1) ** i,)
    )
    wave = "M4,30 " + " ".join(
        f"Q{x + 17},{30 + 9 * (-1) ** i} {min(x + 34, length)},30" for i, x in enumerate(range(4, int(length) - 4, 34))
    )
    return (
        gradients(leaf=("#b8f07a", "#3ca82c", "#0c5410"))
        + curve(wave, "#0c4410", 11)
        + curve(wave, "#7ce04c", 6)
        + leaves
    )


# ---- The beds

CELL = 74
SIZE = 5 * CELL
FIELD = (SIZE / 5 / 0.14, SIZE)


def beds():
    """390 × 390: five by five, between boards."""
    plots = "".join(
        rounded(12 + i * CELL, 12 + j * CELL, CELL - 4, CELL - 4, 15, "url(#soil)", "#2c1404", 3)
        + "".join(
            circle(
                12 + i * CELL + 12 + (k * 29 + i * 7) % 48,
                12 + j * CELL + 14 + (k * 17 + j * 11) % 46,
                2.4,
                "#a8784c",
                opacity=0.6,
            )
            for k in range(6)
        )
        for i in range(5)
        for j in range(5)
    )
    return (
        gradients(soil=("#7c4c28", "#4c2810"), wood=("#f0c080", "#b87c3c", "#7c4814"))
        + rounded(3, 3, 384, 384, 20, "url(#wood)", "#4c2404", 5)
        + plots
    )


def line():
    return '<rect width="64" height="64" rx="6" fill="#e8ff9a" opacity="0.32"/>'


def light(step):
    """Around the beds when they have won."""
    return (
        '<rect x="10" y="10" width="180" height="180" rx="16" fill="none" stroke="#ffe890"'
        f' stroke-width="{10 + 2 * step}" opacity="0.25"/><rect x="10" y="10" width="180" height="180" rx="16"'
        f' fill="none" stroke="#fffbe0" stroke-width="{3 + step}" opacity="{0.6 + 0.1 * step}"/>'
    )


def number():
    """46 × 46: a sign for a line."""
    return circle(23, 23, 21, "url(#wood)", "#4c2404", 4) + circle(23, 23, 15, "#fff4d8", "#a87038", 2)


def mower():
    """120 × 90, driven by a beetle."""
    wheels = "".join(
        circle(x, 74, r, "#34343c", "#0c0c10", 4) + circle(x, 74, r / 2.4, "url(#gold)", "#6b3300", 2)
        for x, r in ((28, 14), (88, 12))
    )
    return (
        gradients(paint=("#ff9a7a", "#e8342c", "#84080c"))
        + curve("M26,56 L6,20 L22,14", "#34343c", 6)
        + shape("M12,68 L16,44 H58 L70,34 H100 Q112,40 112,66 Z", "url(#paint)", "#4c0408", 4)
        + rounded(72, 22, 16, 16, 3, "#8c94a4", "#24242c", 3)
        + ellipse(44, 34, 13, 15, "url(#redBall)", INK, 3)
        + circle(44, 17, 9, "#24242c")
        + circle(41, 16, 2.6, "#fff")
        + circle(48, 16, 2.6, "#fff")
        + wheels
        + curve("M20,54 H52", "#fff", 3.4, 0.6)
    )


def snail_walking(step):
    """100 × 62, looks to the right; from 0 to 3."""
    stretch = (0, 4, 7, 4)[step]
    return (
        gradients(shell=("#ffd89a", "#d8843c", "#7c3c10"))
        + shape(
            (
                f"M{6 - stretch / 2},58 Q10,44 40,46 Q66,48 72,30 Q78,16 {88 + stretch / 2},20 Q{98 + stretch / 2},30"
                " 88,46 Q84,58 70,58 Z"
            ),
            "#c8e89a",
            "#3c5c1c",
            3.4,
        )
        + curve(f"M{80 + stretch / 2},22 L78,8 M{88 + stretch / 2},22 L92,8", "#3c5c1c", 3)
        + circle(78, 8, 4, "#fff", "#14101c", 2)
        + circle(92, 8, 4, "#fff", "#14101c", 2)
        + circle(42, 32, 22, "url(#shell)", "#4c2004", 4)
        + curve("M42,32 q8,-4 6,6 q-8,8 -16,-2 q-2,-14 12,-14 q16,4 12,18", "#4c2004", 3)
    )


def sprinkler():
    """110 × 140."""
    return (
        gradients(tin=("#d8f4ff", "#5cb4e8", "#1c5c98"))
        + shape("M46,138 L50,56 H60 L64,138 Z", "url(#tin)", "#0c3468", 4)
        + circle(55, 46, 24, "url(#tin)", "#0c3468", 4)
        + "".join(circle(x, y, 3, "#0c3468") for x, y in ((46, 38), (58, 34), (68, 42), (48, 52), (62, 54)))
        + ellipse(55, 134, 30, 8, "#3ca82c", "#0c4410", 3)
    )


def drop():
    return shape("M14,2 Q26,20 22,28 Q14,38 6,28 Q2,20 14,2 Z", "url(#blue)", "#0c3468", 2.4) + circle(
        11, 22, 3, "#fff"
    )


def garden(game=None):
    fence = "".join(rounded(x, 330, 24, 96, 8, "#fff4e0", "#a87c4c", 3) for x in range(4, 1136, 40))
    flowers = "".join(
        at(x, y, 0.62, plant(kind, 0.15))
        for x, y, kind in ((160, 452, "Icon5"), (975, 452, "Icon4"), (920, 484, "Icon7"), (216, 490, "Icon2"))
    )
    return (
        scenery.sky("day", (240, 90))
        + scenery.clouds()
        + scenery.hills(300, ("#b8ec8a", "#5cb454"), 2)
        + scenery.tree(60, 400, 280)
        + scenery.tree(1080, 400, 270)
        + fence
        + rounded(0, 352, 1136, 14, 0, "#fff4e0", "#a87c4c", 3)
        + scenery.hills(420, ("#a4e45c", "#3c9c34", "#1c6c2c"), 3, 8)
        + scenery.grass(470, flowers=("#fff", "#ffe27a", "#ff8cc4"))
        + flowers
    )


# ---- Layouts of the game

FIELD_AT = 612, 322
LEFT = FIELD_AT[0] - FIELD[0] / 2 + 0.146 * FIELD[0]
LOW = FIELD_AT[1] - FIELD[1] / 2
MOWER = layout(
    "Drives over a row of beds.",
    sprite(f"{ZONE}/mower.png", (-500, 0), during={"mover_run": {"position": [(0, -200, 0), (1.2, 1500, 0)]}}),
    size=(0, 0),
    timelines=[timeline("mover_run", 1.22)],
)
TABLE_CELL = layout(
    "The number of a line, or its multiplier.",
    sprite(
        f"{ZONE}/number.png",
        (0, 0),
        during={
            "Rotation animation": {
                "rotation": [(0, 0), (0.6, 360, "sineInOut")],
                "scale": [(0, 1), (0.3, 1.4), (0.6, 1)],
            }
        },
    ),
    label(
        "1",
        21,
        (0, 0),
        "#5c2a04",
        stroke=0,
        tag=1,
        during={"Rotation animation": {"scale": [(0, 1), (0.3, 1.5), (0.6, 1)]}},
    ),
    size=(0, 0),
    timelines=[timeline("Rotation animation", 0.6)],
)


def table():
    places = [(LEFT + (i + 0.5) * CELL, LOW + SIZE + 24) for i in range(5)] + [
        (LEFT + SIZE + 32, LOW + SIZE - (i + 0.5) * CELL) for i in range(5)
    ]

    def moves(i):
        return {
            "Sprinkler": {"scale": [(0, 1), (1.9 + 0.3 * i, 1), (2.1 + 0.3 * i, 1.5, "out 2"), (2.4 + 0.3 * i, 1)]},
            "SprinklerReverse": {"scale": [(0, 1), (0.1, 0.2), (0.4, 1, "backOut 2")]},
        }

    return layout(
        "The lines' numbers.",
        *(node(include(f"{ZONE}_table_cell.ccbi", tag=1), at=place, during=moves(i)) for i, place in enumerate(places)),
        size=(0, 0),
        timelines=[timeline("Sprinkler", 5.2), timeline("SprinklerReverse", 0.5)],
    )


def flying_drop(number):
    start, x, y = 1.3 + number * 0.16, 200 + number * 53 % 380, 120 + number * 37 % 170
    keys = {
        "position": [(0, 0, 60), (start, 0, 60), (start + 0.8, x, y, "out 2"), (start + 1.2, x + 40, y - 120, "in 2")],
        "opacity": [(0, 0), (start, 255), (start + 1, 255), (start + 1.2, 0)],
    }
    return sprite(f"{ZONE}/drop.png", (0, 60), opacity=0, during={"Sprinkler": keys})


SPRINKLER = layout(
    "Waters the lines' numbers.",
    *(flying_drop(i) for i in range(18)),
    sprite(
        f"{ZONE}/sprinkler.png",
        (0, 0),
        scale=(1, 0),
        anchor=(0.5, 0),
        during={
            "Sprinkler": {
                "scale": [(0, 1, 0), (0.5, 1, 1, "backOut 2"), (4.5, 1, 1), (5, 1, 0)],
                "rotation": [(1.2, 0), (1.6, 8), (2, -8), (2.4, 8), (2.8, -8), (3.2, 8), (3.6, 0)],
            }
        },
    ),
    size=(0, 0),
    timelines=[timeline("Sprinkler", 5.3)],
)


def caught(what, picture, at):
    """It comes, and flies to the beds when its time is there."""
    way = FIELD_AT[0] - at[0], FIELD_AT[1] - at[1]
    comes = appear()
    goes = {
        "scale": [(0, 1), (0.7, 3, "sineInOut"), (1.6, 3), (2, 0, "sineIn")],
        "position": [(0, 0, 0), (0.7, *way, "sineInOut"), (2, *way)],
    }
    again = {"scale": [(0, 0), (0.4, 2.6, "backOut 2"), (2.2, 2.6), (2.6, 0, "sineIn")], "position": [(0, *way)]}
    during = {
        f"{what}{name}_{device}": moves
        for device in ("phone", "tablet")
        for name, moves in (("Catch", comes), ("CatchReverse", goes), ("CatchInFreeRounds", again))
    }
    words = {f"{what}CatchInFreeRounds_{device}": {"opacity": [(0, 255)]} for device in ("phone", "tablet")}
    return layout(
        "What the garden has caught.",
        node(
            *(
                label(None, 20, (0, -6), stroke=4, outline=OUTLINE, width=110, tag=tag, opacity=0, during=words)
                for tag in (1, 2)
            ),
            sprite(picture, (0, 0), z=-1),
            tag=1,
            scale=0,
            during=during,
        ),
        size=(0, 0),
        timelines=[
            timeline(f"{what}{name}_{device}", seconds)
            for device in ("phone", "tablet")
            for name, seconds in (("Catch", 0.4), ("CatchReverse", 2), ("CatchInFreeRounds", 2.6))
        ],
    )


SCATTER_AT, BONUS_AT = (222, 400), (340, 400)
TOLD_AT = 280, 514


def game_layout():
    x, y = FIELD_AT
    lines = [
        sprite(f"{ZONE}/line.png", (LEFT + (i + 0.5) * CELL, y), scale=(CELL / 64, SIZE / 64), tag=119 + i)
        for i in range(5)
    ] + [
        sprite(f"{ZONE}/line.png", (LEFT + SIZE / 2, LOW + (i + 0.5) * CELL), scale=(SIZE / 64, CELL / 64), tag=124 + i)
        for i in range(5)
    ]
    return layout(
        "The beds and what lies around them. The pages are the game, the control bar and the display of free spins.",
        page(
            sprite(f"{ZONE}_scene.png", MIDDLE, scale=1.25),
            sprite(f"{ZONE}/beds.png", (LEFT + SIZE / 2, y)),
            *lines,
            sprite("WinGlow/00.png", (LEFT + SIZE / 2, y), scale=2.04, tag=528),
            Node("Sprite", size=FIELD, anchor=(0.5, 0.5), position=(x, y), tag=566, z=1),
            include(f"{ZONE}_table.ccbi", tag=1003, z=2),
            include(f"{ZONE}_sprinkler.ccbi", (300, 150), tag=1004, z=2),
            include(f"{ZONE}_scatter.ccbi", SCATTER_AT, tag=1001, z=6),
            include(f"{ZONE}_bonus_caught.ccbi", BONUS_AT, tag=1002, z=6),
            *(
                include(f"{ZONE}_mower.ccbi", (-60 * (i * 2 % 5), LOW + (i + 0.5) * CELL), tag=201 + i, z=3)
                for i in range(5)
            ),
            sprite("Snail/00.png", (180, 140), scale=0.8, tag=724, z=2),
            sprite("Snail/00.png", (390, 140), tag=725),
            node(
                label("Three in a row or a column win", 19, (0, 0), stroke=3, outline=OUTLINE, width=190),
                at=TOLD_AT,
                tag=564,
            ),
            title(None, (LEFT + SIZE / 2, y), size=66, stroke=6, outline=OUTLINE, tag=565, z=20),
        ),
        include("Layouts/game_control_bar.ccbi"),
        page(
            plate((256, 64), TOLD_AT),
            label(None, 20, (TOLD_AT[0], TOLD_AT[1] + 13), "#ffec96", tag=1),
            label(None, 21, (TOLD_AT[0], TOLD_AT[1] - 13), "#ff7878", tag=2),
        ),
    )


# ---- The bonus game

FLOWERS = ["Icon5", "Icon4", "Icon7", "Icon2", "Icon6"]
STEPS = 5


def grown_to(level):
    """Of a flower on the levels from 1 on: the height of its head, and its size."""
    return 150 + 7 * level * (level - 1) / 2, 1 + 0.07 * (level - 1)


def flower_layout(kind):
    """Its buttons are flies, one for each level."""
    still, eats, stem, flies, timelines = {}, {}, {}, [], []
    for level in range(1, STEPS + 1):
        height, size = grown_to(level)
        before, smaller = grown_to(max(1, level - 1))
        grows, feeds, bites = (
            f"Start level_{number} {what} animation"
            for number, what in ((level - 1, "growing"), (level, "feeding"), (level, "bite"))
        )
        moves = (
            {
                grows: {
                    "position": [(0, 0, before), (0.6, 0, height, "backOut 2")],
                    "scale": [(0, smaller), (0.6, size, "backOut 2")],
                }
            }
            if level > 1
            else {}
        )
        moves |= {
            feeds: {
                "position": [(0, 0, height), (0.2, 0, height + 24, "out 2"), (0.5, 0, height), (1, 0, height)],
                "scale": [(0, size), (0.2, 1.15 * size), (0.5, size), (0.7, 1.06 * size), (0.9, size)],
            },
            bites: {
                "position": [(0, 0, height), (0.2, 0, height + 34, "out 2"), (0.5, 0, height), (1.4, 0, height)],
                "scale": [(0, size), (0.2, 1.6 * size, "out 2"), (1.1, 1.6 * size), (1.4, size)],
                "rotation": [(0.2, 0), (0.4, 12), (0.6, -12), (0.8, 12), (1, 0)],
            },
        }
        for name, keys in moves.items():
            eating = name in (feeds, bites)
            still[name] = keys | {
                "opacity": (
                    [
                        (0, 255),
                        (0.1, 255),
                        (0.12, 0),
                        (0.45 if name == feeds else 1.1, 0),
                        (0.47 if name == feeds else 1.12, 255),
                    ]
                    if eating
                    else [(0, 255)]
                )
            }
            eats[name] = keys | {
                "opacity": (
                    [
                        (0, 0),
                        (0.1, 0),
                        (0.12, 255),
                        (0.45 if name == feeds else 1.1, 255),
                        (0.47 if name == feeds else 1.12, 0),
                    ]
                    if eating
                    else [(0, 0)]
                )
            }
            stem[name] = {"scale": [(0, 1, (before if name == grows else height) / 150), (0.6, 1, height / 150)]}
            timelines.append(timeline(name, 0.6 if name == grows else 1 if name == feeds else 1.4))
        flies.append(
            Node(
                "SpriteMenuItem",
                normal=f"{ZONE}/fly.png",
                selected=f"{ZONE}/fly_pressed.png",
                anchor=(0.5, 0.5),
                position=(0, height + 92 + 8 * level),
                tag=level,
                visible=level == 1,
            )
        )
    y, _ = grown_to(1)
    return layout(
        "A hungry flower.",
        sprite(f"{ZONE}/stem.png", (0, 0), anchor=(0.5, 0), during=stem),
        sprite(f"{ZONE}/head_{kind}.png", (0, y), during=still),
        sprite(f"{ZONE}/head_{kind}_eats.png", (0, y), opacity=0, during=eats),
        menu(*flies, tag=1, z=3),
        size=(0, 0),
        timelines=timelines,
    )


def value_layout():
    def moves(start, size, opacity):
        return {
            "opacity": [(0, 0), (start, 0), (start + 0.25, opacity), (2.2, opacity), (2.5, 0)],
            "scale": [(start, 0.3), (start + 0.25, size, "backOut 2")],
            "position": [(start, 0, 0), (start + 0.4, 0, 24, "out 2")],
        }

    return layout(
        "What a flower gives, or would have given.",
        label(
            None,
            44,
            (0, 0),
            "#fff2a8",
            stroke=6,
            outline=OUTLINE,
            tag=1,
            opacity=0,
            during={
                "Show result for selected flower": moves(0.9, 1.2, 255),
                "Show result for unselected flower": moves(0.05, 0.8, 190),
            },
        ),
        size=(0, 0),
        timelines=[
            timeline("Show result for selected flower", 2.5),
            timeline("Show result for unselected flower", 2.5),
        ],
    )


def bonus_layout():
    xs = [568 + (i - 2) * 164 for i in range(5)]
    flowers = [include(f"{ZONE}_flower_{i + 1}.ccbi", (x, 120)) for i, x in enumerate(xs)] + [
        include(f"{ZONE}_flower_value.ccbi", (x, 372), z=4) for x in xs
    ]
    return layout(
        "Hungry flowers: behind them, the welcome, the flowers and the summary.",
        page(
            sprite(f"{ZONE}_scene.png", MIDDLE, scale=1.25),
            Node("ColorLayer", size=(1420, 800), position=(-142, -80), color="#0c2c10", opacity=70),
        ),
        WELCOME,
        page(
            node(*flowers, tag=700),
            plate((220, 56), (400, 62)),
            label("LEVEL", 22, (346, 62), "#ffe27a"),
            label("1/5", 30, (446, 62), CREAM, tag=5001),
            plate((280, 56), (690, 62)),
            label("WIN", 22, (600, 62), "#ffe27a"),
            label("x0", 32, (720, 62), CREAM, tag=5000),
        ),
        SUMMARY,
    )


# ---- The pictures by their frames

PICTURES = Pictures()
add = PICTURES.add


def add_growth(name, draw, own):
    for frame, part in ((0, 0.3), (5, 0.65), (11, 1.06)):
        add(f"{name}_grow/{frame:02}.png", 130, 130, lambda part=part: grown(draw, part))
    add(f"{name}_drop/00.png", 130, 130, lambda: squashed(draw))
    PICTURES.update(
        dict.fromkeys((f"{name}_grow/17.png", f"{name}_grow/24.png", f"{name}_drop/08.png", f"{name}_drop/15.png"), own)
    )


# Long animations have few frames: one that is missing shows the one before.
for _kind in KINDS:
    _name, _own = f"{PREFIX}{_kind}", f"{ZONE}/{PREFIX}{_kind}.png"
    add(_own, 130, 130, lambda kind=_kind: plant(kind), f"{_name}.png", f"{_name}_idle/08.png", f"{_name}_idle/11.png")
    add_growth(_name, lambda kind=_kind: plant(kind), _own)
    add(f"{_name}_idle/00.png", 130, 130, lambda kind=_kind: plant(kind, 0.1, -3, -7))
    add(f"{_name}_idle/04.png", 130, 130, lambda kind=_kind: plant(kind, 0.5, 3, 7))
    add(
        f"Glow/{_name}_glow_00.png",
        130,
        130,
        lambda kind=_kind: glowing(lambda: plant(kind, 0.5)),
        f"Glow/{_name}_glow_02.png",
    )
    PICTURES |= {f"Glow/{_name}_glow_01.png": _own, f"Glow/{_name}_glow_03.png": _own}
    add(f"{_name}_eat/00.png", 130, 130, lambda kind=_kind: plant(kind, 1), f"{_name}_eat/25.png")
    PICTURES |= {f"{_name}_eat/12.png": _own, f"{_name}_eat/37.png": _own}
for _word, _draw in (("WildCard", wild), ("Scatter", scatter), ("Bonus", bonus)):
    add(f"{ZONE}/{PREFIX}{_word}.png", 130, 130, _draw, f"{PREFIX}{_word}.png")
    add_growth(f"{PREFIX}{_word}", _draw, f"{ZONE}/{PREFIX}{_word}.png")
for _step, _opening in enumerate((0.3, 0.7, 1.2, 0.1)):
    add(f"{PREFIX}WildCard/{(0, 12, 28, 64)[_step]:02}.png", 130, 130, lambda opening=_opening: wild(opening))
for _step in range(4):
    add(
        f"{PREFIX}Scatter/{1 + 4 * _step:02}.png",
        130,
        130,
        lambda step=_step: scatter(step),
        *(f"{PREFIX}Scatter/{1 + 4 * (_step + 4 * turn):02}.png" for turn in (1, 2)),
    )
    add(f"{PREFIX}Bonus/{5 * _step:02}.png", 130, 130, lambda step=_step: bonus(step + 1))
    add(
        f"Snail/{5 * _step:02}.png",
        100,
        62,
        lambda step=_step: snail_walking(step),
        *(f"Snail/{5 * _step + 20 * turn:02}.png" for turn in (1, 2)),
    )
    add(f"WinGlow/{4 * _step:02}.png", 200, 200, lambda step=_step: light((0, 1, 2, 1)[step]))
for _frame in range(0, 12, 2):
    _length = 260 * (_frame + 2) / 6 if _frame < 6 else 130 * (3 + (_frame - 6) / 5)
    add(f"Liana/{_frame:02}.png", round(_length) + 10, 60, lambda length=_length: vine(length))
add(f"{ZONE}/beds.png", 390, 390, beds)
add(f"{ZONE}/line.png", 64, 64, line)
add(f"{ZONE}/number.png", 46, 46, lambda: gradients(wood=("#f0c080", "#b87c3c", "#7c4814")) + number())
add(f"{ZONE}/mower.png", 120, 92, mower)
add(f"{ZONE}/sprinkler.png", 110, 142, sprinkler)
add(f"{ZONE}/drop.png", 28, 38, drop)
add(
    f"{ZONE}/stem.png",
    90,
    150,
    lambda: gradients(leaf=("#b8f07a", "#3ca82c", "#0c5410"))
    + curve("M45,8 Q34,76 45,146", "#0c5410", 17)
    + curve("M45,8 Q34,76 45,146", "#5cc83c", 10)
    + shape("M42,118 Q20,84 2,100 Q10,132 42,128 Z M46,96 Q66,62 88,78 Q80,108 46,106 Z", "url(#leaf)", "#0c4410", 3.4),
)
for _kind in FLOWERS:
    add(
        f"{ZONE}/head_{_kind}.png",
        150,
        150,
        lambda kind=_kind: f'<g transform="translate(-15 0) scale(1.4)">{symbol(head(kind, 0.2))}</g>',
    )
    add(
        f"{ZONE}/head_{_kind}_eats.png",
        150,
        150,
        lambda kind=_kind: f'<g transform="translate(-15 0) scale(1.4)">{symbol(head(kind, 1))}</g>',
    )
add(f"{ZONE}/fly.png", 90, 90, lambda: circle(45, 45, 42, "#fff", opacity=0.35) + symbol(fly(45, 50, 1.5)))
add(
    f"{ZONE}/fly_pressed.png", 90, 90, lambda: circle(45, 45, 42, "#ffe27a", opacity=0.6) + symbol(fly(45, 50, 1.6, 14))
)
PICTURES |= {f"{PREFIX}{count}InARowPublish.png": f"{ZONE}/{PREFIX}Icon{icon}.png" for count, icon in ((5, 8), (4, 7))}

SOUNDS = {
    "flowers_grow": "SB_tick",
    "mower": "slots_reels",
    "funnel": "DB_sparkle_animation",
    "reg_win1": "SB_Light",
    "reg_win2": "SB_tick",
    "reg_win3": "DB_sparkle_animation",
    "wild": "SB_electric",
    "bonus_icon_win": "Gift_Free_Rounds",
    "scatter_icon_win": "slots_scatter",
    "paytable_open": "button_click",
    "paytable_close": "button_click",
    "lines_up": "button_click",
    "lines_down": "button_click",
    "auto_open": "button_click",
    "auto_close": "button_click",
    "bonus_flowerPick": "button_click",
    "bonus_flowerGrow": "SB_slot_bounce",
    "bonus_flowerGoodPick": "coins",
    "bonus_flowerBadPick": "slots_reel_stop",
    "bonus_welcomePopup": "Gift_Free_Rounds",
    "bonus_summaryPopup": "Gift_Level_Up",
}
MUSIC = {
    f"vevuzizurevav_music_{name}.mp3": f"Music/{file}.ogg"
    for name, file in (
        ("background1", "rounds_1"),
        ("background2", "rounds_2"),
        ("scatter_background", "free_rounds"),
        ("bonus_background", "bonus_game"),
    )
}
CALCULATION = {
    "regular": "won × bet",
    "scatterMult": "won × bet × free spins",
    "bonusMult": "won × bet × bonus",
    "scatterBonusMult": "won × bet × free spins × bonus",
}
TEXTS = {
    f"{PREFIX}MotivationText{i + 1}": words
    for i, words in enumerate(("Yummy!", "Crunch!", "Delicious!", "Well grown!", "Still hungry!", "What a feast!"))
} | {
    f"{PREFIX}FreeSpinsTitle": "%d more free spins",
    f"{PREFIX}FreeSpinsTitle_Phone": "%d more free spins",
    "vevuzizurevav_bonus_flowerLabelFormat_gameOver": "Ouch!",
    "pick_bonus_title": "Feed the flowers",
    "pick_bonus_rules": (
        "Give a fly to one of the flowers. A grateful one multiplies your bet, and all of them grow. But some flowers"
        " bite!"
    ),
    **{f"vevuzizurevav_bonus_congrats_calcDesc_{key}": words for key, words in CALCULATION.items()},
    **{
        f"PublishSpecialEventWindow_Title_{PREFIX}{count}InARowPublish": f"{words} plants in a row!"
        for count, words in ((5, "Five"), (4, "Four"))
    },
    **{
        f"PublishSpecialEventWindow_Desc_{PREFIX}{count}InARowPublish": "Invite your friends to the garden."
        for count in (5, 4)
    },
}
RULES = (
    ("WildCard", "Stands for every plant. It swallows those around it, too."),
    (
        "Scatter",
        (
            "Three watering cans anywhere bring eight free spins. All wins are doubled, and each line has a multiplier"
            " of its own."
        ),
    ),
    (
        "Bonus",
        "Three jars of flies anywhere lead to the hungry flowers: feed one on each level, before one of them bites.",
    ),
)
GAME = BoardGame(
    PREFIX,
    "Hungry Garden",
    ("#e8ffb0", "#4cb82c", "#0c4410"),
    list(KINDS)[::-1],
    lambda: plant("Icon7", 0.7),
    scene=garden,
    weights={"WildCard": 3.35},
    rules=RULES,
    note="So many side by side, in a row or in a column, pay that times the bet on a line.",
    pictures=PICTURES,
    sounds={f"vevuzizurevav_sfx_{name}.wav": f"{file}.wav" for name, file in SOUNDS.items()} | MUSIC,
    machine=FallingItems(),
    texts=TEXTS,
    bonus=bonus,
    bonus_steps=levels(
        (2, 3, 5, 8), (4, 6, 10, 15), (8, 12, 20, 30), (15, 25, 40, 60), (30, 50, 90, 200), last="It bites"
    ),
    files={
        f"{ZONE}.ccbi": game_layout(),
        f"{ZONE}_mower.ccbi": MOWER,
        f"{ZONE}_table.ccbi": table(),
        f"{ZONE}_table_cell.ccbi": TABLE_CELL,
        f"{ZONE}_sprinkler.ccbi": SPRINKLER,
        f"{ZONE}_scatter.ccbi": caught("Scatter", f"{ZONE}/{PREFIX}Scatter.png", SCATTER_AT),
        f"{ZONE}_bonus_caught.ccbi": caught("Bonus", f"{ZONE}/{PREFIX}Bonus.png", BONUS_AT),
        f"{ZONE}_bonus.ccbi": bonus_layout(),
        f"{ZONE}_flower_value.ccbi": value_layout(),
    }
    | {f"{ZONE}_flower_{i + 1}.ccbi": flower_layout(kind) for i, kind in enumerate(FLOWERS)},
    settings={
        "PayTable": {"AtlasDescriptorTags": [ZONE]},
        "Game": {
            "InterfaceFileName": f"{ZONE}.ccbi",
            "Matrix": {"time before items will fall down": 0.7},
            "Audio": {
                "sound for paytable opening": "vevuzizurevav_sfx_paytable_open.wav",
                "sound for paytable closing": "vevuzizurevav_sfx_paytable_close.wav",
                "sound for pay table's next button": "vevuzizurevav_sfx_lines_up.wav",
                "sound for pay table's previous button": "vevuzizurevav_sfx_lines_down.wav",
            },
        },
    },
    server={"Features": {"FallingItems": {"Sweep": "Neighbours", "LineMultipliers": [1, 2, 2, 3, 3, 5]}}},
)
