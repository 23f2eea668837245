"""Christmas Tree: baubles for Santa's sack, and toys that light a tree over the rounds."""
import math

from draw import at, rounded, shape, star, symbol, text
from fields_kit import Pictures
from game_files import FallingItems, option
from layouts import (
    CREAM,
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
    sprite,
    summary,
    timeline,
    title,
    welcome,
)
from motifs import (
    animals,
    around,
    christmas,
    circle,
    curve,
    ellipse,
    north,
    on_circle,
    people,
    scaled,
    scenery,
    shine,
    treasures,
)
from sheets import gradients
from slot_kit import BoardGame

ZONE, PREFIX = "dorivavozud", "DorivaVozud"
INK, OUTLINE = "#3a0810", "#4c0810"

# ---- Baubles, each in a box of 130 × 130

# Light, full and dark glass, and what lies in it.
GLASS = {
    "Icon1": (("#d8ffb0", "#4cc83a", "#0a5c1c"), christmas.candy_canes),
    "Icon2": (("#c8f4ff", "#2a9cf0", "#08347c"), north.snowflake),
    "Icon3": (("#ffe6b0", "#f08a1e", "#8c3404"), christmas.bells),
    "Icon4": (("#ecc8ff", "#9a3ce0", "#3c0870"), christmas.gingerbread),
    "Icon5": (("#ffc0b0", "#e82430", "#74040c"), north.penguin),
    "Icon6": (("#c0fff4", "#12b8b0", "#044c58"), treasures.gift),
    "Icon7": (("#fff6b8", "#f4c01e", "#946004"), people.elf),
    "Icon8": (("#ffd0ec", "#f03c9c", "#7c0848"), animals.reindeer),
}


def bauble(colors, body, name="glass"):
    return (
        f'<radialGradient id="{name}" cx="0.36" cy="0.28" r="0.85">'
        + "".join(f'<stop offset="{i / 2}" stop-color="{color}"/>' for i, color in enumerate(colors))
        + "</radialGradient>"
        + symbol(
            circle(65, 11, 7, "none", "#6b3300", 6)
            + circle(65, 11, 7, "none", "#ffd84a", 3)
            + rounded(53, 14, 24, 15, 4, "url(#gold)", "#6b3300", 3.4)
            + circle(65, 75, 51, f"url(#{name})", colors[2], 5)
        )
        + body
        + curve("M27,60 Q32,40 52,32", "#fff", 6, 0.75)
        + ellipse(84, 116, 15, 5, "#fff", opacity=0.3, turn=-24)
    )


def item(kind):
    colors, motif = GLASS[kind]
    return bauble(colors, at(65, 77, 0.62, motif()), f"glass{kind}")


def highlit(kind):
    """Over the item when it has won."""
    rays = "".join(
        f'<path d="M65,75 L{on_circle(65, 70, (64, 62), a)} L{on_circle(65, 70, (64, 62), a + 0.2)} Z" fill="#fff6c0"'
        ' opacity="0.55"/>'
        for a in (math.tau * i / 12 for i in range(12))
    )
    return rays + item(kind) + circle(65, 75, 50, "#fff8d0", opacity=0.28) + circle(65, 75, 52, "none", "#fff0a0", 5)


def plaque(word, size=32):
    return text(65, 122, size, word, "url(#gold)", OUTLINE, 11)


def wild():
    return symbol(
        shape(star(65, 60, 62, 31), "url(#gold)", "#6b3300", 5) + shape(star(65, 60, 44, 22), "#fff3a8", "none", 0)
    ) + plaque("WILD", 38)


def bonus():
    return symbol(christmas.red_hat(59, 86, 1.1)) + plaque("BONUS", 30)


def scatter():
    return christmas.flake() + plaque("FREE", 34)


def ring(step):
    """Light that runs around a bauble, from 0 to 6."""
    sparks = "".join(
        f'<path d="{star(x, y, 9, 3, 4)}" fill="#fffbe0"/>' for x, y in around(65, 75, 55, 3, math.tau * step / 7)
    )
    return circle(65, 75, 54, "none", "#ffe890", 4, 0.8) + sparks


def landing(step):
    """From 0 to 2."""
    return "".join(
        f'<path d="{star(65 + side * (26 + 14 * step + 10 * i), 118 - 6 * i * step, 9 - 2 * step, 3, 4)}" fill="#fff"'
        f' opacity="{1 - 0.25 * step}"/>'
        for side in (-1, 1)
        for i in range(3)
    )


def whirl(x, y, radius, turn):
    arms = "".join(
        f'<path d="M{x:.1f},{y:.1f} Q{on_circle(x, y, 0.7 * radius, a)} {on_circle(x, y, radius, a + 1.1)}"'
        ' fill="none" stroke="#fff" stroke-width="5" stroke-linecap="round"/>'
        for a in (turn + math.tau * i / 6 for i in range(6))
    )
    return circle(x, y, radius * 1.2, "url(#glow)") + circle(x, y, 0.8 * radius, "#2a6ad0", opacity=0.8) + arms


def conjuring(step):
    """The wild card among its neighbours, 228 × 228: a whirl of snow opens at its upper right. From 0 to 5."""
    return at(114, 114, 1 + 0.04 * (step % 2), wild()) + whirl(182, 46, 8 + 7 * min(step, 4), 0.9 * step)


def shaking(step):
    """Coins jump out of the hat, from 0 to 3."""
    coins = (
        "".join(
            circle(65 + 16 * (i - 1.5) * (1 + 0.3 * step), 46 - step * 9 + 9 * (i % 2), 9, "url(#gold)", "#7a4303", 3)
            for i in range(4)
        )
        if step
        else ""
    )
    return coins + symbol(christmas.red_hat(59, 86, 1.1, (-10, 10, -6, 6)[step])) + plaque("BONUS", 30)


def melting(step):
    """The flake turns, from 0 to 5."""
    return (
        '<circle cx="65" cy="70" r="64" fill="url(#glow)" opacity="0.8"/>'
        f'<g transform="rotate({12 * step} 65 72) translate(9 8) scale(0.86)">{christmas.flake()}</g>'
        + plaque("FREE", 34)
    )


def big(draw, scale=2):
    return scaled(scale, draw())


# ---- Santa


def santa(step=0):
    """150 × 200, with his sack. From 0 to 3 he laughs."""
    hop, mouth = (0, -4, -7, -4)[step], (0, 4, 8, 4)[step]
    coat = (
        shape("M18,196 Q8,120 44,104 H92 Q124,122 116,196 Z", "url(#red)", INK, 5)
        + rounded(61, 106, 13, 88, 5, "#fff", INK, 3)
        + rounded(18, 152, 98, 15, 4, "#241018", INK, 3)
        + rounded(57, 148, 22, 23, 4, "url(#gold)", "#6b3300", 3)
    )
    sack = (
        gradients(sack=("#d8a468", "#9c6430", "#5c3010"))
        + shape("M96,196 Q80,150 98,132 Q92,122 98,116 H136 Q144,122 138,132 Q156,152 146,196 Z", "url(#sack)", INK, 5)
        + ellipse(117, 118 - mouth / 2, 22 + mouth / 2, 7 + mouth, "#2c1408", INK, 4)
        + "".join(curve(f"M{x},146 q-4,20 0,40", "#5c3010", 3, 0.6) for x in (106, 128))
    )
    arm = shape("M88,124 Q112,124 116,142 Q104,152 84,144 Z", "url(#red)", INK, 4.4) + circle(
        113, 144, 8, "#fff", INK, 3
    )
    return f'<g transform="translate(0 {hop})">' + coat + at(65, 64, 0.98, people.santa()) + "</g>" + sack + arm


def santa_glow():
    return '<circle cx="110" cy="110" r="108" fill="url(#glow)"/>'


# ---- The field: five by five hollows of 74, in a rim of candy

FIELD, SIDE = (413, 405), 74


def field():
    width, height = FIELD
    left, top = 0.052 * width, height - 0.046 * height - 5 * SIDE
    hollows = "".join(
        rounded(left + 2 + i * SIDE, top + 2 + j * SIDE, SIDE - 4, SIDE - 4, 16, "url(#frost)", "#8cc4f4", 1.6)
        for i in range(5)
        for j in range(5)
    )
    stripes = "".join(f'<path d="M{x},-20 l40,0 l-60,480 l-40,0 Z" fill="#e8202c"/>' for x in range(0, 560, 80))
    return (
        gradients(frost=("#0c2458", "#1c4c94"))
        + f'<clipPath id="rim"><rect x="5" y="5" width="{width - 10}" height="{height - 10}" rx="26"/></clipPath>'
        + rounded(3, 3, width - 6, height - 6, 28, "#fff", INK, 5)
        + f'<g clip-path="url(#rim)">{stripes}</g>'
        + rounded(left - 4, top - 4, 5 * SIDE + 8, 5 * SIDE + 8, 18, "#081838", INK, 4)
        + hollows
    )


def lights(step):
    """430 × 34: bulbs on a string, of which every other one burns."""
    colors = "#ff4a3c", "#ffd62e", "#3ce05a", "#4ab4ff"
    bulbs = "".join(
        (circle(x, 19, 15, "url(#glow)", opacity=0.9) if (i + step) % 2 else "")
        + ellipse(x, 19, 6, 8, colors[(i + step // 2) % 4] if (i + step) % 2 else "#5c4a5c", INK, 2.4)
        for i, x in enumerate(range(15, 430, 25))
    )
    return curve("M4,9 " + " ".join(f"Q{x + 12},15 {x + 25},9" for x in range(4, 404, 25)), "#0c4c1c", 4) + bulbs


def line():
    return '<rect width="64" height="64" rx="6" fill="#ffe890" opacity="0.3"/>'


def snowflake():
    arms = "".join(
        f'<g transform="rotate({i * 60} 24 24)">' + curve("M24,24 V5 M24,12 l-5,-4 M24,12 l5,-4", "#fff", 3.4) + "</g>"
        for i in range(6)
    )
    return arms


# ---- The tree: 300 × 410

TREE = (300 / 130, 410 / 196)
PLACES = [
    (65, 38),
    (47, 58),
    (65, 60),
    (83, 58),
    (46, 80),
    (65, 83),
    (84, 80),
    (22, 102),
    (43, 101),
    (65, 105),
    (87, 101),
    (108, 102),
    (36, 123),
    (55, 126),
    (75, 126),
    (94, 123),
    (15, 146),
    (35, 145),
    (55, 148),
    (75, 148),
    (95, 145),
    (115, 146),
    (44, 166),
    (65, 168),
    (86, 166),
]
TOYS = {
    "Red": ("#ffb0a0", "#f02430", "#7c040c"),
    "Blue": ("#b8ecff", "#2a90f4", "#08307c"),
    "Green": ("#e0ffa8", "#7cd82a", "#2c6c04"),
    "Golden": ("#fffac8", "#ffc81e", "#9c6404"),
    "Purple": ("#f0c8ff", "#b04cf0", "#4c0880"),
}


def tree():
    body = (
        gradients(needles=("#5cc870", "#14783c", "#043c20"))
        + christmas.SNOW
        + rounded(54, 170, 22, 24, 3, "#8c4a1c", INK, 3)
        + shape(christmas.TREE, "url(#needles)", "#02280c", 3.4)
        + "".join(
            curve(path, "#ffe27a", 2, 0.7)
            for path in ("M42,70 Q66,90 90,68", "M28,112 Q66,134 104,108", "M14,154 Q66,180 118,152")
        )
        + christmas.snow("M65,14 Q74,36 88,50 Q80,54 74,46 Q66,56 58,46 Q50,54 42,50 Q56,36 65,14 Z")
    )
    presents = "".join(
        at(x, y, scale, treasures.gift()) for x, y, scale in ((52, 384, 0.4), (248, 382, 0.44), (206, 390, 0.3))
    )
    return (
        f'<g transform="scale({TREE[0]:.3f} {TREE[1]:.3f})">{body}</g>'
        + symbol(shape(star(150, 34, 32, 14), "url(#gold)", "#6b3300", 4))
        + presents
    )


def toy(color=None):
    """40 × 44."""
    light, full, dark = TOYS[color] if color else ("#5c7c6c", "#34584c", "#143028")
    return (
        gradients(**{f"toy{color}": (light, full, dark)})
        + circle(20, 5, 3.4, "none", "#ffd84a" if color else "#6c6c4c", 2)
        + circle(20, 25, 16, f"url(#toy{color})", dark, 2.4)
        + (shine(14, 18, 5, 3) if color else curve("M11,20 Q13,15 18,13", "#fff", 2, 0.35))
    )


def toy_layout(color):
    """It is dark until its time comes."""
    lit, unlit = f"{ZONE}/toy_{color}.png", f"{ZONE}/toy_off.png"
    return layout(
        "A toy of the tree.",
        sprite(
            unlit,
            (20, 20),
            during={
                "Move": {
                    "rotation": [
                        (0, 0),
                        (0.2, 14, "sineInOut"),
                        (0.5, -12, "sineInOut"),
                        (0.8, 8, "sineInOut"),
                        (1, 0, "sineInOut"),
                    ]
                }
            },
        ),
        sprite(
            "glow.png",
            (20, 20),
            opacity=0,
            scale=0.6,
            during={
                "StarFlow": {
                    "opacity": [(0, 0), (0.4, 255), (1.2, 0)],
                    "scale": [(0, 0.3), (0.6, 1.6, "out 2"), (1.2, 0.8)],
                }
            },
        ),
        sprite(
            lit,
            (20, 20),
            opacity=0,
            during={
                "FadeIn": fade(0, 255),
                "FadeOut": fade(255, 0),
                "StarFlow": {
                    "opacity": [(0, 0), (0.4, 0), (0.6, 255)],
                    "scale": [(0.4, 0.3), (0.8, 1.3, "out 2"), (1, 1)],
                },
            },
        ),
        sprite(
            "jb_snowflake.png",
            (20, 20),
            opacity=0,
            during={
                "StarFlow": {
                    "position": [(0, 160, 90), (0.5, 20, 20, "in 2")],
                    "opacity": [(0, 255), (0.5, 255), (0.6, 0)],
                    "rotation": [(0, 0), (0.5, 360)],
                }
            },
        ),
        size=(40, 40),
        timelines=[
            timeline(name, seconds)
            for name, seconds in (("FadeIn", 0.4), ("FadeOut", 0.4), ("StarFlow", 1.2), ("Move", 1))
        ],
    )


LEFT, BOTTOM = 150, 150  # of the tree


def tree_layout():
    def place(unit):
        return LEFT + unit[0] * TREE[0], BOTTOM + 410 - unit[1] * TREE[1]

    mixed = [PLACES[i * 7 % len(PLACES)] for i in range(len(PLACES))]
    bursts = [include(f"{ZONE}_tree_burst.ccbi", place(PLACES[i])) for i in (0, 5, 8, 10, 17, 20)]
    celebrates = {
        "Celebrate": {
            "scale": [
                (0, 1),
                (0.3, 1.04, "sineInOut"),
                (0.6, 1, "sineInOut"),
                (0.9, 1.04, "sineInOut"),
                (1.2, 1, "sineInOut"),
            ]
        }
    }
    texts = node(
        node(label("0", 21, (0, 0), "#ffe27a", stroke=3, outline=OUTLINE, tag=1), at=(LEFT + 104, 127), tag=1),
        node(label("0/25", 21, (0, 0), CREAM, stroke=3, outline=OUTLINE, tag=1), at=(LEFT + 258, 127), tag=2),
        tag=1,
    )
    return layout(
        "The tree and its toys.",
        sprite(
            "glow.png",
            (LEFT + 150, BOTTOM + 376),
            scale=1.2,
            during={
                "Celebrate": {
                    "scale": [(0, 1.2), (0.6, 3.4, "out 2"), (2.4, 3.4), (3, 1.2)],
                    "rotation": [(0, 0), (3, 180)],
                }
            },
        ),
        sprite(f"{ZONE}/tree.png", (LEFT + 150, BOTTOM + 205), during=celebrates),
        node(*(Node("Node", size=(17, 17), position=place(unit)) for unit in mixed), tag=2),
        node(*bursts, tag=0),
        node(include(f"{ZONE}_tree_panel.ccbi", (LEFT + 150, 127), tag=1), node(texts, tag=2), tag=3),
        node(at=(505, 190), tag=4),
        include(f"{ZONE}_tree_hint.ccbi", (LEFT + 150, 330), tag=5),
        timelines=[timeline("Celebrate", 3)],
    )


BURST = layout(
    "Sparks on the tree.",
    *(
        sprite(
            "jb_snowflake.png",
            (0, 0),
            scale=0.7,
            opacity=0,
            during={
                "Burst": {
                    "position": [(0, 0, 0), (0.8, 60 * math.cos(a), 60 * math.sin(a), "out 2")],
                    "opacity": [(0, 255), (0.5, 255), (0.8, 0)],
                }
            },
        )
        for a in (math.tau * i / 8 for i in range(8))
    ),
    size=(0, 0),
    timelines=[timeline("Burst", 0.8, next="Burst"), timeline("Stop", 0.1)],
)
PANEL = layout(
    "What the tree will pay, and how many toys burn.",
    plate((296, 38), (0, 0)),
    sprite("coin.png", (-128, 0), scale=0.5, during={"Run": {"scale": [(0, 0.5), (0.25, 0.7), (0.5, 0.5)]}}),
    sprite(f"{ZONE}/toy_Red.png", (66, 0), scale=0.7),
    size=(0, 0),
    timelines=[timeline("Run", 0.5, next="Run"), timeline("Stop", 0.1)],
)
HINT = layout(
    "How many toys are still dark.",
    node(
        label(None, 34, (0, 0), width=290, stroke=5, outline="#ffffff", tag=1),
        tag=1,
        scale=0,
        during={"Show": {"scale": [(0, 0), (0.4, 1, "backOut 2"), (2.6, 1), (3, 0, "sineIn")]}},
    ),
    size=(0, 0),
    timelines=[timeline("Show", 3)],
)


# ---- The machine

MIDDLE_OF_FIELD = 782, 342


def game_layout():
    x, y = MIDDLE_OF_FIELD
    left, low = x - FIELD[0] / 2 + 0.052 * FIELD[0], y - FIELD[1] / 2 + 0.046 * FIELD[1]
    lines = [
        sprite(
            f"{ZONE}/line.png",
            (left + (i + 0.5) * SIDE, low + 2.5 * SIDE),
            scale=(SIDE / 64, 5 * SIDE / 64),
            tag=119 + i,
        )
        for i in range(5)
    ] + [
        sprite(
            f"{ZONE}/line.png",
            (left + 2.5 * SIDE, low + (i + 0.5) * SIDE),
            scale=(5 * SIDE / 64, SIDE / 64),
            tag=124 + i,
        )
        for i in range(5)
    ]

    def told(words, tag, **more):
        return node(label(words, 18, (0, 0), stroke=3, outline=OUTLINE, tag=1), at=(x, 122), tag=tag, **more)

    return layout(
        (
            "The field, Santa, and what he has caught. The pages are the game, the control"
            " bar, the display of\n# free spins, an empty one, and what stands in the tree's place where there is none."
        ),
        page(
            sprite(f"{ZONE}_scene.png", MIDDLE, scale=1.25),
            sprite(f"{ZONE}/field.png", (x, y)),
            *lines,
            sprite(f"{ZONE}/glow.png", (505, 210), tag=129),
            sprite("Santa/jb_santa_01.png", (505, 208), tag=130, z=2),
            Node("Sprite", size=FIELD, anchor=(0.5, 0.5), position=(x, y), tag=566, z=1),
            sprite("jb_win_lights_01.png", (x, y + FIELD[1] / 2 - 2), tag=528, z=2),
            sprite("LargeBonus/jb_bonus_large_01.png", (505, 490), scale=0.42, tag=569),
            sprite("LargeScatter/jb_scatter_large_01.png", (505, 385), scale=0.42, tag=570),
            label("BONUS GAME!", 74, (x, y), "#ffe27a", stroke=7, outline=OUTLINE, rotation=-8, tag=5690),
            label(None, 64, (x, y), "#ffe27a", stroke=7, outline=OUTLINE, rotation=-8, tag=5700),
            sprite("jb_snowflake.png", (505, 320), tag=5701, visible=False, z=22),
            told("Three in a row or a column win", 564),
            told("All toys lit: the tree pays!", 9564, visible=False),
            title(None, (x, y), size=76, stroke=5, outline="#ffffff", rotation=-10, tag=565, z=20),
            label(
                "%s",
                44,
                (530, 270),
                "#ffe27a",
                stroke=5,
                outline=OUTLINE,
                tag=1565,
                z=21,
                visible=False,
                dimensions=(220, 54),
                align="center",
            ),
        ),
        include("Layouts/game_control_bar.ccbi"),
        page(
            plate((380, 32), (x, 124)),
            label(None, 21, (x - 60, 124), "#ffec96", tag=1),
            label(None, 22, (x + 138, 124), "#ff7878", tag=2),
        ),
        page(),
        page(sprite(f"{ZONE}/snowman.png", (LEFT + 150, 300))),
    )


def winter(game=None):
    return (
        scenery.winter()
        + christmas.snowman(52, 610, 0.64)
        + at(1084, 560, 0.7, treasures.gift())
        + at(1050, 590, 0.45, treasures.gift())
    )


# ---- Loading, and a large win


def loading(with_tree):
    twinkle = {"Default Timeline": {"opacity": [(0, 255), (0.5, 120), (1, 255)]}}
    tree_parts = (
        [sprite(f"{ZONE}_loading_tree.png", (568, 330))]
        + [
            sprite(
                f"{ZONE}_loading_{color}.png",
                (418 + unit[0] * TREE[0], 535 - unit[1] * TREE[1]),
                scale=0.85,
                during=twinkle if i % 2 else {},
            )
            for i, (unit, color) in enumerate(zip(PLACES, list(TOYS) * 5))
        ]
        if with_tree
        else []
    )
    return layout(
        "The loading screen.",
        sprite(f"{ZONE}_scene.png", MIDDLE, scale=1.25),
        *tree_parts,
        sprite(f"{ZONE}_loading_santa.png", (770, 220) if with_tree else (568, 300), scale=1 if with_tree else 1.5),
        node(
            label(
                "Christmas Tree",
                84,
                (568, 580),
                "#ffe27a",
                font="Fonts/LobsterTwo-BoldItalic.otf",
                stroke=7,
                outline=OUTLINE,
            ),
            tag=0,
        ),
        label("0%", 50, (568, 76), CREAM, tag=1),
        timelines=[timeline("Default Timeline", 1, next="Default Timeline")],
    )


def falling_coin(number):
    x, start = 190 + number * 149 % 760, 0.05 + number * 0.37 % 2
    return sprite(
        "coin.png",
        (x, 700),
        scale=0.9,
        during={
            "Default Timeline": {
                "position": [
                    (0, x, 700),
                    (start, x, 700),
                    (start + 1.6, x, -60),
                    (start + 1.61, x, 700),
                    (start + 3.2, x, -60),
                ],
                "rotation": [(0, 0), (5.5, 900)],
            }
        },
    )


MEGA_WIN = layout(
    "Santa brings a large win.",
    page(
        sprite("rays.png", (568, 340), scale=2.8, during={"Default Timeline": {"rotation": [(0, 0), (5.5, 200)]}}),
        sprite("glow.png", (568, 340), scale=(10, 7)),
        *(falling_coin(i) for i in range(18)),
        sprite(
            f"{ZONE}/santa_big.png",
            (568, 330),
            during={
                "Default Timeline": {
                    "scale": [
                        (0, 0.2),
                        (0.5, 1, "backOut 2"),
                        (1.5, 1.05, "sineInOut"),
                        (2.5, 1, "sineInOut"),
                        (3.5, 1.05, "sineInOut"),
                        (5.5, 1, "sineInOut"),
                    ]
                }
            },
        ),
        title(
            "Ho ho ho! Mega win!", (568, 520), size=84, stroke=7, outline=OUTLINE, during={"Default Timeline": appear()}
        ),
        plate((600, 100), (568, 120)),
        label("0", 62, (568, 120), CREAM, stroke=4, width=560, tag=1),
        menu(
            Node(
                "SpriteMenuItem",
                normal="close.png",
                selected="close_pressed.png",
                anchor=(0.5, 0.5),
                position=(930, 520),
                tag=1,
            ),
            tag=2,
        ),
        tag=1,
    ),
    timelines=[timeline("Default Timeline", 5.5)],
)
FULL_TREE = layout(
    "The tree is full.",
    page(
        sprite("rays.png", (568, 340), scale=2.6, during={"Default Timeline": {"rotation": [(0, 0), (60, 1800)]}}),
        sprite("glow.png", (568, 340), scale=(9, 7)),
        sprite(f"{ZONE}/tree.png", (568, 360), scale=0.9),
        *(
            sprite(
                f"{ZONE}/toy_{color}.png",
                (568 - 135 + unit[0] * TREE[0] * 0.9, 360 + (205 - unit[1] * TREE[1]) * 0.9),
                scale=0.8,
            )
            for unit, color in zip(PLACES, list(TOYS) * 5)
        ),
        title(
            "The tree is full!", (568, 532), size=78, stroke=7, outline=OUTLINE, during={"Default Timeline": appear()}
        ),
        plate((560, 90), (568, 160)),
        label("0", 56, (568, 160), CREAM, stroke=4, width=520, tag=1),
        menu(plate_button("COLLECT", (568, 84), tag=1), tag=2),
        tag=1,
    ),
    timelines=[timeline("Default Timeline", 60)],
)

# ---- The bonus game

PAPER = [
    ("#ff8a7a", "#e0202c", "#80040e", "#ffe27a"),
    ("#a8f08a", "#2ca83c", "#0a4c14", "#ff5a5a"),
    ("#b8e4ff", "#3a8cf0", "#0c347c", "#fff"),
    ("#ecc8ff", "#a040e0", "#440878", "#ffe27a"),
    ("#ffeaa0", "#f0a41e", "#8c4a04", "#c01c3c"),
]


def box(kind, part=None):
    """100 × 100. Its lid ends at 40."""
    light, full, dark, ribbon = PAPER[kind]
    paper = gradients(**{f"paper{kind}": (light, full, dark)})
    lower = rounded(12, 38, 76, 56, 5, f"url(#paper{kind})", dark, 4) + rounded(42, 38, 16, 56, 0, ribbon, dark, 2)
    inside = ellipse(50, 40, 36, 7, "#1c0810", dark, 3)
    lid = (
        rounded(7, 24, 86, 19, 5, f"url(#paper{kind})", dark, 4)
        + rounded(41, 24, 18, 19, 0, ribbon, dark, 2)
        + shape("M50,24 Q26,2 18,12 Q16,26 50,24 Q74,2 82,12 Q84,26 50,24 Z", ribbon, dark, 3)
        + circle(50, 22, 6, ribbon, dark, 3)
    )
    return paper + {"bottom": lower + inside, "top": lid, None: lower + lid}[part]


def goblin(step):
    """100 × 100: somebody who doesn't like Christmas. From 0 to 2 he comes up and laughs."""
    rise = (40, 12, 8)[step]
    face = (
        gradients(moss=("#d0f06a", "#6cac24", "#2c5c0c"))
        + shape(
            (
                "M50,10 Q80,12 82,40 Q98,38 96,46 Q90,56 80,54 Q74,86 50,86 Q26,86 20,54 Q10,56 4,46 Q2,38 18,40 Q20,12"
                " 50,10 Z"
            ),
            "url(#moss)",
            "#143004",
            4,
        )
        + "".join(
            ellipse(x, 42, 9, 10, "#fff27a", "#143004", 3) + circle(x + turn * 2, 44, 3.6, "#5c0810")
            for x, turn in ((37, 1), (63, -1))
        )
        + curve("M24,28 L44,36 M76,28 L56,36", "#143004", 5)
        + (
            shape("M34,62 Q50,58 66,62 Q62,80 50,80 Q38,80 34,62 Z", "#4c0810", "#143004", 3)
            + curve("M38,64 L62,64", "#fff", 4)
            if step == 2
            else curve("M36,70 Q50,60 64,70", "#143004", 4)
        )
        + christmas.red_hat(46, 20, 0.62, -8)
    )
    return (
        '<clipPath id="box"><rect x="-10" y="-10" width="120" height="100"/></clipPath><g clip-path="url(#box)">'
        f'<g transform="translate(0 {rise})">{face}</g></g>'
    )


def heart():
    return treasures.heart()


def hat():
    """200 × 170."""
    return symbol(christmas.red_hat(87, 136, 1.85))


HATS = {hat: 284 + 284 * (hat - 1) for hat in (1, 2, 3)}


def hats_layout():
    names = [f"{hat} hat goes up" for hat in HATS]

    def moves(hat):
        return {
            name: {
                "position": [
                    (0, x, 300),
                    (0.6 if other == hat else 1.6, x, 300),
                    (1.2 if other == hat else 2.2, x, 430, "out 2"),
                ]
            }
            for other, name in zip(HATS, names)
            for x in (HATS[hat],)
        } | {"Default Timeline": {"position": [(0, HATS[hat], 760), (0.3 + 0.2 * hat, HATS[hat], 300, "bounceOut")]}}

    def appears(hat):
        return {
            name: {"opacity": [(0, 0), (0.8 if other == hat else 1.8, 0), (1.2 if other == hat else 2.2, 255)]}
            for other, name in zip(HATS, names)
        }

    return layout(
        "One of these hats gives the player some lives.",
        title("Pick a hat!", (568, 530), size=64, stroke=5, outline=OUTLINE, tag=5),
        *(
            label("%.0f lives", 38, (x, 250), CREAM, stroke=5, outline=OUTLINE, tag=hat, opacity=0, during=appears(hat))
            for hat, x in HATS.items()
        ),
        menu(
            *(
                Node(
                    "SpriteMenuItem",
                    normal=f"{ZONE}/hat.png",
                    anchor=(0.5, 0.5),
                    position=(x, 300),
                    tag=hat,
                    during=moves(hat),
                )
                for hat, x in HATS.items()
            ),
            tag=4,
        ),
        timelines=[timeline("Default Timeline", 1)] + [timeline(name, 4) for name in names],
    )


def boxes_layout():
    kinds = [1] * 4 + [4] * 5 + [3] * 3 + [0] * 5 + [2] * 5  # by their tags
    places = [
        (568 + (i - (count - 1) / 2) * 108, y) for count, y in ((7, 474), (8, 362), (7, 250)) for i in range(count)
    ]
    order = [i * 9 % 22 for i in range(22)] if math.gcd(9, 22) == 1 else range(22)
    falls = {"Default Timeline": {"position": [(0, 0, 620), (1, 0, 0, "bounceOut")]}}
    hidden = {"visible": False}
    return layout(
        "The boxes, what may come out of them, and the counters.",
        menu(
            *(
                Node(
                    "SpriteMenuItem",
                    normal=f"{ZONE}/box_{kind}.png",
                    anchor=(0.5, 0.5),
                    position=places[order[i]],
                    tag=i + 1,
                )
                for i, kind in enumerate(kinds)
            ),
            tag=1,
            position=(0, 0),
            during=falls,
        ),
        plate((200, 56), (378, 140)),
        sprite(f"{ZONE}/heart.png", (318, 142), scale=0.42, tag=9),
        label(None, 34, (398, 141), CREAM, tag=2),
        plate((300, 56), (688, 140)),
        label("WIN", 24, (590, 141), "#ffe27a", tag=4),
        label(None, 34, (718, 141), CREAM, tag=3),
        sprite("glow.png", MIDDLE, scale=1.6, tag=6, **hidden),
        label("0", 44, MIDDLE, "#ffe27a", stroke=5, outline=OUTLINE, tag=7, **hidden),
        sprite("dorivavozud_bonus_grinch_0.png", MIDDLE, tag=8, **hidden),
        timelines=[timeline("Default Timeline", 1)],
    )


TWINKLES = layout(
    "Behind the boxes.",
    sprite(f"{ZONE}_scene.png", MIDDLE, scale=1.25),
    Node("ColorLayer", size=(1420, 800), position=(-142, -80), color="#1c0830", opacity=110),
    sprite(
        f"{ZONE}/tree.png",
        MIDDLE,
        scale=1.35,
        opacity=90,
        during={"Default Timeline": {"scale": [(0, 1.35), (0.5, 1.4, "sineInOut"), (1, 1.35, "sineInOut")]}},
    ),
    timelines=[timeline("Default Timeline", 1)],
)
SUMMARY = summary(win=4, calculation=3, description=2, back=1)
SUMMARY.children.append(label("%.0f boxes unwrapped", 24, (568, 418), "#ffe27a", tag=5))
BONUS_GAME = layout(
    "Presents under the tree: behind them, the welcome, the hats, the boxes and the summary.",
    include(f"{ZONE}_bonus_background.ccbi"),
    welcome(start=1),
    include(f"{ZONE}_bonus_hats.ccbi"),
    include(f"{ZONE}_bonus_boxes.ccbi"),
    SUMMARY,
)

PRIZES = [
    (5, 14),
    (8, 12),
    (10, 12),
    (12, 10),
    (15, 10),
    (20, 8),
    (25, 7),
    (30, 6),
    (40, 4),
    (60, 3),
    (80, 2),
    (150, 1),
]


def bonus_steps():
    lives = [
        option(i + 1, "Selection", count, weight, name=f"Lives{count}")
        for i, (count, weight) in enumerate(((2, 3), (3, 3), (4, 2)))
    ]
    boxes = (
        [("Multiplier", value, weight) for value, weight in PRIZES]
        + [("ExtraStrikes", 1, 5), ("ExtraStrikes", 1, 5), ("ExtraStrikes", 2, 2)]
        + [("Strike", 0, 9)] * 7
    )
    return [
        {"Decision": "Pick", "Options": lives},
        {
            "Decision": "Row",
            "Options": [option(10 + i, kind, value, weight) for i, (kind, value, weight) in enumerate(boxes)],
        },
    ]


# ---- The pictures by their frames

PICTURES = Pictures()
add = PICTURES.add


for _kind in GLASS:
    add(f"{ZONE}/{PREFIX}{_kind}.png", 130, 130, lambda kind=_kind: item(kind), f"{PREFIX}{_kind}.png")
    add(f"{PREFIX}{_kind}_h.png", 130, 130, lambda kind=_kind: highlit(kind))
for _name, _draw in (("WildCard", wild), ("Scatter", scatter), ("Bonus", bonus)):
    add(f"{ZONE}/{PREFIX}{_name}.png", 130, 130, _draw, f"{PREFIX}{_name}.png")
# Long animations have few frames: one that is missing shows the one before.
for _format, _size, _draw, _frames in (
    ("Round/jb_round_{:02}.png", (130, 130), ring, range(1, 22, 3)),
    ("Line/jb_line_{:02}.png", (130, 130), landing, (1, 4, 7)),
    ("Wild/jb_wild_{:02}.png", (228, 228), conjuring, (1, 6, 10, 14, 20, 26)),
    ("Bonus/jb_bonus_{:02}.png", (130, 130), shaking, (1, 6, 11, 16)),
    ("Scatter/jb_scatter_{:02}.png", (130, 130), melting, (1, 9, 17, 25, 33, 41)),
    ("jb_win_lights_{:02}.png", (430, 34), lights, (1, 2, 3, 4)),
    ("Santa/jb_santa_{:02}.png", (150, 200), santa, (1, 4, 7, 10)),
    ("LargeBonus/jb_bonus_large_{:02}.png", (260, 260), lambda step: big(lambda: shaking(step)), (1, 4, 7, 10)),
    ("LargeScatter/jb_scatter_large_{:02}.png", (260, 260), lambda step: big(lambda: melting(step)), (1, 4, 7, 10)),
):
    for _step, _frame in enumerate(_frames):
        add(_format.format(_frame), *_size, lambda draw=_draw, step=_step: draw(step))
PICTURES |= {f"Bonus/jb_bonus_{21 + 5 * i:02}.png": f"Bonus/jb_bonus_{6 + 5 * (i % 3):02}.png" for i in range(5)} | {
    f"Scatter/jb_scatter_{49 + 8 * i:02}.png": f"Scatter/jb_scatter_{1 + 8 * i:02}.png" for i in range(6)
}
PICTURES |= {
    f"Santa/jb_santa_{13 + 3 * i:02}.png": f"Santa/jb_santa_{(1, 4, 7, 10)[i % 4]:02}.png" for i in range(5)
} | {"Santa/jb_santa_30.png": "Santa/jb_santa_01.png"}
add("jb_snowflake.png", 48, 48, snowflake)
add(f"{ZONE}/glow.png", 220, 220, santa_glow)
add(f"{ZONE}/field.png", *FIELD, field)
add(f"{ZONE}/line.png", 64, 64, line)
add(f"{ZONE}/tree.png", 300, 410, tree)
add(f"{ZONE}/snowman.png", 220, 300, lambda: christmas.snowman(110, 290, 1.15))
add(f"{ZONE}/toy_off.png", 40, 44, toy)
for _color in TOYS:
    add(f"{ZONE}/toy_{_color}.png", 40, 44, lambda color=_color: toy(color))
add(f"{ZONE}/santa_big.png", 300, 400, lambda: big(lambda: santa(2)))
add(f"{ZONE}/hat.png", 200, 170, hat)
add(f"{ZONE}/heart.png", 130, 130, heart)
for _kind in range(5):
    add(f"{ZONE}/box_{_kind}.png", 100, 100, lambda kind=_kind: box(kind))
    for _part in ("bottom", "top"):
        add(f"dorivavozud_bonus_box_{_kind}_{_part}.png", 100, 100, lambda kind=_kind, part=_part: box(kind, part))
for _step, _frame in enumerate((0, 3, 6)):
    add(f"dorivavozud_bonus_grinch_{_frame}.png", 100, 100, lambda step=_step: goblin(step))
PICTURES |= {
    f"dorivavozud_bonus_grinch_{9 + 3 * i}.png": f"dorivavozud_bonus_grinch_{(3, 6, 3)[i]}.png" for i in range(3)
}
PICTURES |= {
    f"{PREFIX}{name}Publish.png": other
    for name, other in (
        ("5InARow", f"{ZONE}/{PREFIX}Icon8.png"),
        ("4InARow", f"{ZONE}/{PREFIX}Icon7.png"),
        ("TreeFeature", f"{ZONE}/toy_Golden.png"),
    )
}

LOADING = {f"{ZONE}_loading_tree.png": (300, 410, tree), f"{ZONE}_loading_santa.png": (150, 200, santa)} | {
    f"{ZONE}_loading_{color}.png": (40, 44, lambda color=color: toy(color)) for color in TOYS
}

SOUNDS = {
    "DorivaVozudFreeRoundsSummary": "Gift_Level_Up",
    "DorivaVozudWinSound1": "SB_tick",
    "DorivaVozudWinSound2": "SB_Light",
    "DorivaVozudHoHo": "slots_win",
    "DorivaVozudWild": "DB_sparkle_animation",
    "DorivaVozudBonusCatch": "Gift_Free_Rounds",
    "DorivaVozudScatterCatch": "slots_scatter",
    "dorivavozud_christmas_tree_toy_activated": "DB_sparkle_animation",
    "DorivaVozudMegaWin": "Gift_Level_Up",
    "dorivavozud_bonus_hat_chosen": "button_click",
    "dorivavozud_bonus_back_to_game_click": "button_click",
    "dorivavozud_bonus_box_fall": "DB_reel_stop",
    "dorivavozud_bonus_multiplier_chosen": "coins",
    "dorivavozud_bonus_extra_strikes_chosen": "Gift_Free_Rounds",
    "dorivavozud_bonus_grinch_chosen": "slots_reel_stop",
    "dorivavozud_bonus_summary": "Gift_Level_Up",
}
TEXTS = {
    f"DorivaVozudMotivationText{i + 1}": words
    for i, words in enumerate(("Ho ho ho!", "Jingle!", "Merry win!", "Let it snow!", "What a gift!", "Joyful!"))
} | {
    "VoriraVuzadiScatterRounds": "%d free spins!",
    "DorivaVozudChristmasTreeWinForCashBack": "One more %s toy, and the tree pays!",
    "DorivaVozudChristmasTreeMoreForCashBack": "Only %d toys are still dark!",
    "DorivaVozud_Bonus_CalcDesc_Regular": "won × bet",
    "DorivaVozud_Bonus_CalcDesc_ScatterMult": "won × bet × free spins",
    "DorivaVozud_Bonus_CalcDesc_BonusMult": "won × bet × bonus",
    "DorivaVozud_Bonus_CalcDesc_ScatterBonusMult": "won × bet × free spins × bonus",
    "pick_bonus_title": "Presents!",
    "pick_bonus_rules": (
        "A hat gives you some lives. Then unwrap the boxes: coins are yours, hearts are more lives, and each goblin"
        " takes one."
    ),
    "PublishSpecialEventWindow_Title_DorivaVozud5InARowPublish": "Five baubles in a row!",
    "PublishSpecialEventWindow_Desc_DorivaVozud5InARowPublish": "Wish your friends the same.",
    "PublishSpecialEventWindow_Title_DorivaVozud4InARowPublish": "Four baubles in a row!",
    "PublishSpecialEventWindow_Desc_DorivaVozud4InARowPublish": "Wish your friends the same.",
    "PublishSpecialEventWindow_Title_DorivaVozudTreeFeaturePublish": "The tree is full!",
    "PublishSpecialEventWindow_Desc_DorivaVozudTreeFeaturePublish": "Show your friends how it shines.",
}
RULES = (
    ("WildCard", "Stands for every bauble. A whirl of snow takes those around it away, too."),
    ("Scatter", "Three flakes anywhere bring eight free spins, and all wins are doubled."),
    ("Bonus", "Three hats anywhere lead to the presents under the tree."),
    (
        "Icon5",
        (
            "Red, blue, green, golden and purple baubles that win light a toy on the tree. With all of them lit it pays"
            " what it has saved for you."
        ),
    ),
)
COLLECTED = {"Red": "Icon5", "Blue": "Icon2", "Green": "Icon1", "Golden": "Icon7", "Purple": "Icon4"}
GAME = BoardGame(
    PREFIX,
    "Christmas Tree",
    ("#ffd0c8", "#d8202c", "#5c0410"),
    list(GLASS)[::-1],
    people.santa,
    scene=winter,
    weights={"WildCard": 3.3},
    rules=RULES,
    note="So many side by side, in a row or in a column, pay that times the bet on a line.",
    pictures=PICTURES,
    loading=LOADING,
    sounds={f"{name}.wav": f"{file}.wav" for name, file in SOUNDS.items()}
    | {"dorivavozud_bonus_background.mp3": "Music/bonus_game.ogg"},
    machine=FallingItems(),
    texts=TEXTS,
    bonus=bonus,
    bonus_steps=bonus_steps(),
    files={
        f"{ZONE}.ccbi": game_layout(),
        f"{PREFIX}ChristmasTree.ccbi": tree_layout(),
        f"{ZONE}_tree_burst.ccbi": BURST,
        f"{ZONE}_tree_panel.ccbi": PANEL,
        f"{ZONE}_tree_hint.ccbi": HINT,
        f"{PREFIX}MegaWin.ccbi": MEGA_WIN,
        f"{PREFIX}ChristmasTreeSummary.ccbi": FULL_TREE,
        f"{PREFIX}Preload.ccbi": loading(False),
        f"{PREFIX}ChristmasTreePreload.ccbi": loading(True),
        f"{ZONE}_bonus.ccbi": BONUS_GAME,
        f"{ZONE}_bonus_background.ccbi": TWINKLES,
        f"{ZONE}_bonus_hats.ccbi": hats_layout(),
        f"{ZONE}_bonus_boxes.ccbi": boxes_layout(),
    }
    | {f"{PREFIX}Tree{color}Toy.ccbi": toy_layout(color) for color in TOYS},
    settings={
        "Preload": {"ccbFileName": f"{PREFIX}ChristmasTreePreload"},
        "PayTable": {"AtlasDescriptorTags": [ZONE]},
        "Game": {
            "InterfaceFileName": f"{ZONE}.ccbi",
            "ChristmasTree": {
                "ContainerInterfaceFileName": f"{PREFIX}ChristmasTree.ccbi",
                "CashBackAmountLabelWidth": 125,
            },
            "Popup": {
                "MegaWin": {
                    "ccbFileName": f"{PREFIX}MegaWin.ccbi",
                    "AtlasDescriptorTags": ["general", ZONE],
                    "LifeDuration": 5,
                    "IncreaseNumberAnimationDelay": 0.5,
                    "IncreaseNumberAnimationDuration": 3.2,
                    "SoundFileName": "DorivaVozudMegaWin.wav",
                    "WinAmountLabelTagPath": "1,1",
                    "CloseButtonTagPath": "1,2,1",
                },
                "Cashback": {
                    "ccbFileName": f"{PREFIX}ChristmasTreeSummary.ccbi",
                    "AtlasDescriptorTags": ["general", ZONE],
                    "LifeDuration": 0,
                    "IncreaseNumberAnimationDuration": 2.5,
                    "WinAmountLabelTagPath": "1,1",
                    "CloseButtonTagPath": "1,2,1",
                },
            },
        },
    },
    lobby={"ZoneData": {"CrossRoundPercentageFromTotalBet": 10}},
    server={
        "PayTable": [{"Item": "CrossRound", "Name": color, "Count": 5} for color in TOYS],
        "Features": {
            "FallingItems": {"Sweep": "Neighbours"},
            "Collection": {
                "Items": {color: {"Symbol": symbol, "Count": 5} for color, symbol in COLLECTED.items()},
                "By": "Lines",
                "Share": 10,
            },
        },
    },
)
