"""Halloween Night."""
import math

from classic_kit import repeated
from draw import at, headline, rounded, shape, star, symbol, text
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
    page,
    plate,
    plate_button,
    sprite,
    stretched,
    summary,
    timeline,
    title,
    veil,
)
from motifs import animals, around, both, circle, curve, ellipse, eyes, people, scaled, scenery, shine, treasures
from sheets import gradients
from slot_kit import Game, white

ZONE = "zodiziru"
COLORS = "#ffc25a", "#7a2ab0", "#1c0638"
INK = "#16042c"


# ---- Symbols


def owl():
    """As white as snow."""
    wing = shape("M28,56 Q4,72 12,112 Q30,112 40,94 Z", "url(#down)", INK, 4)
    return gradients(down=("#ffffff", "#dce4f8", "#8c98c8")) + symbol(
        both(wing)
        + shape(
            "M65,8 Q80,16 104,6 Q112,34 106,66 Q106,122 65,124 Q24,122 24,66 Q18,34 26,6 Q50,16 65,8 Z",
            "url(#down)",
            INK,
            4.4,
        )
        + "".join(
            circle(x, 48, 22, "#ffffff", INK, 4)
            + circle(x, 48, 13, "#ffb41c", INK, 3)
            + circle(x, 48, 6.5, INK)
            + circle(x + 3, 44, 2.6, "#fff")
            for x in (44, 86)
        )
        + shape("M58,62 H72 L65,80 Z", "#f0901c", INK, 3.4)
        + curve("M46,92 q6,7 12,0 M72,92 q6,7 12,0 M59,104 q6,7 12,0", "#8c98c8", 4)
    )


def spider():
    legs = "".join(f"M50,{58 + i * 9} Q{22 - i * 2},{30 + i * 18} {8 + i * 3},{44 + i * 22} " for i in range(4))
    return gradients(fur=("#7a7098", "#342c50", "#0e0820")) + symbol(
        both(curve(legs, INK, 10) + curve(legs, "#5c5080", 4.4))
        + ellipse(65, 82, 36, 34, "url(#fur)", INK, 4.4)
        + circle(65, 46, 24, "url(#fur)", INK, 4.4)
        + shape("M65,62 L76,80 L65,98 L54,80 Z", "#ff4a3c", INK, 3)
        + eyes((55, 42), (75, 42), radius=7)
        + curve("M57,56 L60,62 M73,56 L70,62", "#fff", 4)
        + shine(48, 70, 6, 11)
    )


def broom(x=65, y=65, scale=1.0):
    """Its handle points to the upper right."""
    bristles = "".join(
        curve(f"M44,82 Q{30 - i * 4},{90 + i * 4} {14 + i * 7},{98 + i * 4}", "#8a4a14", 3, 0.8) for i in range(5)
    )
    return at(
        x,
        y,
        scale,
        gradients(straw=("#ffe08a", "#e8a03c", "#9c5414"), wood=("#e0a070", "#a05c2c", "#5c2c10"))
        + symbol(
            shape("M44,78 L108,14 Q116,10 120,16 Q122,22 116,26 L54,88 Z", "url(#wood)", INK, 4.4)
            + shape("M50,70 L62,82 Q58,104 34,126 Q22,120 18,112 Q10,108 6,96 Q28,74 50,70 Z", "url(#straw)", INK, 4.4)
            + bristles
            + shape("M46,68 L64,86 L56,92 L40,76 Z", "url(#red)", INK, 4)
        ),
    )


def hat():
    """A witch's."""
    return gradients(felt=("#a07ae0", "#4c2890", "#1c0a48"), band=("#ffb45c", "#e0601c", "#8c2c04")) + symbol(
        shape("M26,92 Q42,52 50,18 Q58,0 100,10 Q84,18 86,38 Q92,70 104,92 Z", "url(#felt)", INK, 4.4)
        + curve("M58,22 Q50,56 40,80", "#fff", 5, 0.3)
        + shape("M32,76 Q65,92 98,76 L105,94 Q65,112 25,94 Z", "url(#band)", INK, 4)
        + shape("M2,98 Q30,84 65,98 Q100,84 128,98 Q110,124 65,120 Q20,124 2,98 Z", "url(#felt)", INK, 4.4)
        + rounded(52, 80, 26, 22, 4, "none", "url(#gold)", 6)
    )


def phone(turn=0, rings=0):
    """Of bones, and it rings."""
    waves = "".join(
        curve(f"M{18 - i * 8},{34 - i * 6} Q{8 - i * 8},{48 - i * 2} {14 - i * 8},{62}", "#a8ff5a", 4.4)
        for i in range(rings)
    )
    return gradients(bone=("#ffffff", "#f0e8d0", "#b0a080"), box=("#9adc5a", "#3c8c2c", "#0c3c14")) + symbol(
        both(waves)
        + shape("M34,62 H96 Q112,84 116,112 Q65,128 14,112 Q18,84 34,62 Z", "url(#box)", INK, 4.4)
        + circle(65, 92, 20, "#f8f4e0", INK, 4)
        + "".join(circle(round(x, 1), round(y, 1), 3.2, INK) for x, y in around(65, 92, 12, 8))
        + circle(65, 92, 4, "#e0301c")
        + f'<g transform="rotate({turn} 65 44)">'
        + shape(
            (
                "M14,52 Q4,44 10,34 Q6,22 20,20 Q32,18 34,30 H96 Q98,18 110,20 Q124,22 120,34 Q126,44 116,52 Q104,58"
                " 98,46 H32 Q26,58 14,52 Z"
            ),
            "url(#bone)",
            INK,
            4.4,
        )
        + curve("M22,28 Q30,26 32,36", "#fff", 4, 0.8)
        + "</g>"
    )


def cashback():
    return phone(0, 2) + text(65, 124, 25, "CALL", "url(#gold)", "#0c2c10", 7)


BAGS = {1: ("#ff9a7a", "#e0302c", "#7a0618"), 2: ("#a0dcff", "#2c7ae0", "#0a2880")}


def bag(colors, sweets=True):
    """For treats."""
    name = "sack" + colors[1][1:]
    treats = (
        "".join(
            circle(x, y, 11, color, INK, 3)
            for x, y, color in ((44, 26, "#ffd23a"), (66, 18, "#7ae05a"), (88, 26, "#ff7ac8"))
        )
        if sweets
        else ""
    )
    return gradients(**{name: colors}) + symbol(
        treats
        + shape(
            (
                "M26,36 Q34,28 44,36 Q54,28 65,36 Q76,28 86,36 Q96,28 104,36 L96,50 Q126,84 110,116 Q65,130 20,116"
                " Q4,84 34,50 Z"
            ),
            f"url(#{name})",
            INK,
            4.4,
        )
        + curve("M34,50 Q65,62 96,50", "#ffd84a", 7)
        + shape(
            (
                "M44,74 L58,84 L42,88 Z M86,74 L72,84 L88,88 Z M40,98 L50,104 L58,98 L65,105 L72,98 L80,104 L90,98"
                " Q82,116 65,116 Q48,116 40,98 Z"
            ),
            "#ffe84a",
            INK,
            3,
        )
        + curve("M30,66 Q18,86 24,102", "#fff", 5, 0.35)
    )


def both_bags():
    return at(44, 66, 0.72, bag(BAGS[1])) + at(88, 70, 0.72, bag(BAGS[2]))


class WitchGame(Game):
    def symbols(self):
        return super().symbols() | {"Cashback": cashback}


# ---- The village


def haunted(game):
    moon = (
        '<radialGradient id="moonlight"><stop offset="0" stop-color="#ffe8b0" stop-opacity="0.9"/><stop offset="1"'
        ' stop-color="#ff9a3c" stop-opacity="0"/></radialGradient>'
        + circle(568, 180, 260, "url(#moonlight)")
        + circle(568, 180, 92, "#ffdc8a")
        + circle(540, 160, 16, "#f0b860", opacity=0.7)
        + circle(600, 206, 22, "#f0b860", opacity=0.7)
    )
    bats = "".join(
        at(x, y, size, animals.bat())
        for x, y, size in ((190, 170, 0.5), (960, 190, 0.55), (300, 120, 0.36), (840, 130, 0.34))
    )
    night = ("#5a4a90", "#2c1c5c", "#140a34"), ("#4a2a5c", "#2a1038", "#14041c")
    return (
        scenery.sky("magic", None)
        + moon
        + scenery.hills(400, ("#5c2c90", "#34145c"), 1, 26)
        + scenery.house(180, 470, 130, 150, *night)
        + scenery.house(960, 470, 130, 150, *night)
        + bats
        + scenery.hills(470, ("#4c2480", "#1c0840"), 3, 14)
        + "".join(
            at(x, y, size, treasures.pumpkin())
            for x, y, size in ((170, 520, 0.75), (236, 546, 0.5), (966, 520, 0.75), (898, 546, 0.5))
        )
    )


# ---- The pots: each goes over the reels, and spills over a cat

PHONE, TABLET = (200, 130, 760, 350), (92, 140, 840, 387)
BOXES = {"phone": PHONE, "tablet": TABLET}
POTS, PANEL, LOGO = 10, 11, 12
SHINES = "Default Timeline"


def pot_layout(device):
    _, _, width, height = BOXES[device]
    cell, row, top = width / 5, height / 3, height + 40

    def place(reel):
        return (reel + 0.5) * cell, top

    moves = {
        f"Move {(reel + 1) % 5} {reel}": {
            "position": [(0, *place((reel + 1) % 5 if reel < 4 else 5.4)), (1, *place(reel), "inOut 2")],
            "rotation": [(0, 0), (0.25, -9), (0.75, 7), (1, 0)],
        }
        for reel in range(5)
    }
    spills = {(reel, line): f"Spill {reel} {line}" for reel in range(5) for line in range(3)}
    still = {name: {"position": [(0, *place(reel))]} for (reel, _), name in spills.items()}
    tilts = {
        name: {"rotation": [(0, 0), (0.4, 0), (0.8, 118, "backOut 1"), (3.2, 118), (3.6, 0, "inOut 2")]}
        for name in spills.values()
    }
    values = {
        name: {
            "visible": [(0, False), (1, True), (3.8, False)],
            "position": [(0, 0, (line + 0.5) * row - top)],
            "scale": [(1, 0.2), (1.4, 1.15, "backOut 2"), (3.8, 1)],
        }
        for (_, line), name in spills.items()
    }
    return layout(
        "A pot over the reels. It moves one reel to the left, and spills over each cell.",
        node(
            include(f"{ZONE}_steam.ccbi", (0, 34), tag=2),
            include(f"{ZONE}_brew_{device}.ccbi", tag=3),
            sprite(f"{ZONE}/pot.png", tag=1, during=tilts),
            node(
                sprite("glow.png", tag=2),
                label("", 34, (0, 0), CREAM, stroke=5, outline="#0c3c14", tag=1),
                tag=4,
                visible=False,
                during=values,
            ),
            at=place(4),
            tag=1,
            during=moves | still,
        ),
        size=(0, 0),
        timelines=[timeline(name, 1) for name in moves] + [timeline(name, 4) for name in spills.values()],
    )


def brew_layout(device):
    """It falls to one of three rows, the lowest one first."""
    _, _, _, height = BOXES[device]
    falls = {f"Fall {line}": (height + 40 - (line + 0.5) * height / 3 - 20) / 100 for line in range(3)}
    return layout(
        "Green brew that falls on a cat.",
        sprite(
            f"{ZONE}/stream.png",
            at=(24, -8),
            anchor=(0.5, 1),
            scale=(1, 0),
            during={
                name: {"scale": [(0, 1, 0), (0.7, 1, 0), (1, 1, length, "in 2"), (3.2, 1, length), (3.5, 1, 0)]}
                for name, length in falls.items()
            },
        ),
        size=(0, 0),
        timelines=[timeline(name, 4) for name in falls],
    )


STEAM = layout(
    "Steam over a pot.",
    *(
        sprite(
            "glow.png",
            at=(-14 + 14 * i, 0),
            opacity=0,
            color="#8cff5a",
            during={
                SHINES: {
                    "position": [(0, -14 + 14 * i, 0), (2, -18 + 18 * i, 36)],
                    "opacity": [(0, 0), (0.3 + 0.3 * i, 210), (2, 0)],
                    "scale": [(0, 0.3), (2, 0.8)],
                }
            },
        )
        for i in range(3)
    ),
    size=(0, 0),
    timelines=[timeline(SHINES, 2, next=SHINES)],
)
MIST = layout(
    "Green mist in free spins.",
    veil(
        "#0c4c1c",
        opacity=0,
        during={"Mist": fade(0, 120, 1), "Clear": fade(120, 0, 1)},
    ),
    timelines=[timeline("Mist", 1), timeline("Clear", 1)],
)


def panel():
    """190 × 76: the phone, and below it how much its next call brings."""
    return (
        gradients(board=COLORS)
        + rounded(4, 22, 182, 50, 20, "url(#board)", INK, 5)
        + rounded(9, 27, 172, 40, 16, "none", "url(#gold)", 3)
        + rounded(50, 32, 124, 30, 12, "#14041c", "url(#gold)", 2.4)
        + at(30, 38, 0.5, phone(0, 1))
    )


def emblem(game):
    """160 × 200."""
    return at(80, 58, 0.9, people.witch()) + symbol(
        "".join(headline(80, 138 + i * 36, 34, word, INK, 14, INK, 5) for i, word in enumerate(game.title.split()))
    )


def front(device):
    is_phone, box = device == "phone", BOXES[device]
    return [
        node(
            *(include(f"{ZONE}_pot_{device}.ccbi", tag=number, visible=False) for number in (1, 2, 3)),
            at=box[:2],
            tag=POTS,
        ),
        node(
            sprite(f"{ZONE}/panel.png"),
            label("0", 20, (17, -9), CREAM, stroke=2, width=116, tag=1),
            at=(96, 246) if is_phone else (760, 630),
            tag=PANEL,
            scale=0.9 if is_phone else 1.2,
        ),
        (
            sprite(f"{ZONE}/emblem.png", at=(86, 410), tag=LOGO)
            if is_phone
            else sprite(f"{ZONE}/title.png", at=(290, 630), tag=LOGO, scale=0.8)
        ),
    ]


# ---- The call

CALL = layout(
    "Somebody calls with coins.",
    node(
        sprite("rays.png", scale=2.6, during={SHINES: {"rotation": [(0, 0), (5, 150)]}}),
        sprite("glow.png", scale=(9, 6)),
        sprite(
            f"{ZONE}/big_phone.png",
            at=(0, 40),
            during={
                SHINES: {
                    "rotation": [(0, 0)] + [(0.1 * i, (-7, 7)[i % 2]) for i in range(1, 9)] + [(1, 0)],
                    "scale": [(0, 0.2), (0.4, 1, "backOut 2")],
                }
            },
        ),
        title("A call from the beyond!", at=(0, 226), size=72, stroke=6, outline=INK),
        stretched("plate.png", (28, 27, 28, 27), (520, 92), (0, -170)),
        label("0", 56, (0, -170), CREAM, stroke=4, width=480, name="count"),
        menu(plate_button("HANG UP", (0, -254), name="close")),
        at=MIDDLE,
    ),
    timelines=[timeline(SHINES, 5)],
)


# ---- The bonus game: eight bags of one colour

TRANSFORMS = "run transformation"
PLACES = [(288 + 186 * i, y) for y in (396, 200) for i in range(4)]


def bag_layout():
    parts = []
    for kind in BAGS:
        appears, blasts, other = (
            f"{kind} bag appears",
            f"{kind} bag blasts",
            [f"{3 - kind} bag {what}" for what in ("appears", "blasts")],
        )
        parts.append(
            node(
                sprite(
                    f"{ZONE}/bag_{kind}.png",
                    during={
                        appears: {"scale": [(0, 0.2), (0.4, 1, "backOut 2")]},
                        blasts: {
                            "rotation": [(0, 0), (0.1, -9), (0.2, 9), (0.3, 0)],
                            "scale": [(0.3, 1), (0.45, 1.35), (0.6, 0)],
                        },
                    },
                ),
                sprite(
                    "glow.png", scale=0, during={blasts: {"scale": [(0, 0), (0.3, 0), (0.7, 4, "sineOut"), (1.2, 2.4)]}}
                ),
                node(
                    label("", 46, (0, 0), CREAM, stroke=5, outline=INK, tag=1),
                    tag=1,
                    visible=False,
                    during={
                        blasts: {"visible": [(0, False), (0.45, True)], "scale": [(0.45, 0.2), (0.8, 1, "backOut 2")]}
                    },
                ),
                tag=kind,
                visible=False,
                during={appears: {"visible": [(0, True)]}, blasts: {"visible": [(0, True)]}}
                | {name: {"visible": [(0, False)]} for name in other},
            )
        )
    return layout(
        "A bag of either colour.",
        *parts,
        size=(0, 0),
        timelines=[timeline(f"{kind} bag appears", 0.4) for kind in BAGS]
        + [timeline(f"{kind} bag blasts", 1.2) for kind in BAGS],
    )


def swirl_layout():
    """They circle, and come to their places."""
    bags = []
    for i, (x, y) in enumerate(PLACES):
        turns = [
            (
                step * 0.1,
                568 + 250 * (1 - step / 24) * math.cos(math.tau * (i / 8 + step / 12)),
                300 + 150 * (1 - step / 24) * math.sin(math.tau * (i / 8 + step / 12)),
            )
            for step in range(19)
        ]
        for kind in BAGS:
            bags.append(
                sprite(
                    f"{ZONE}/bag_{kind}.png",
                    at=(x, y),
                    visible=False,
                    during={
                        f"{kind} swirl": {
                            "visible": [(0, True), (2.2, False)],
                            "position": turns + [(2.2, x, y, "inOut 2")],
                        },
                        f"{3 - kind} swirl": {"visible": [(0, False)]},
                    },
                )
            )
    return layout("The bags swirl.", *bags, timelines=[timeline(f"{kind} swirl", 2.2) for kind in BAGS])


def choice_layout():
    """What the bag that the player takes turns into: kind and side."""

    def treat(kind, side):
        name, x = f"{kind} {side}", (400, 736)[side]
        return [
            sprite(
                f"{ZONE}/bag_{kind}.png",
                at=(x, 330),
                visible=False,
                during={name: {"visible": [(0, True)], "scale": [(0, 1), (0.6, 1.8, "backOut 2"), (1.4, 1.7)]}},
            ),
            label(
                ("Red bags for you!", "Blue bags for you!")[kind - 1],
                34,
                (568, 480),
                CREAM,
                stroke=4,
                outline=INK,
                name=f"label{kind}{side}",
                visible=False,
                during={name: {"visible": [(0, False), (0.4, True)]}},
            ),
        ]

    return layout(
        "The first bag shows its colour.",
        node(*treat(1, 0), *treat(2, 1), name="blueRed", visible=False),
        node(*treat(2, 0), *treat(1, 1), name="redBlue", visible=False),
        timelines=[timeline(f"{kind} {side}", 1.5) for kind in BAGS for side in (0, 1)],
    )


WITCH = layout(
    "The witch swings her wand.",
    sprite(
        f"{ZONE}/big_witch.png",
        during={
            TRANSFORMS: {
                "position": [(0, 0, 0), (0.4, 0, 24, "sineOut"), (0.8, 0, 0, "sineIn")],
                "rotation": [(0, 0), (0.3, -8), (0.6, 8), (0.9, 0)],
            }
        },
    ),
    size=(0, 0),
    timelines=[timeline(TRANSFORMS, 1)],
)
CURTAIN = layout(
    "Behind the first two bags.",
    plate((760, 420), MIDDLE, during={TRANSFORMS: fade(255, 0, 0.3)}),
    timelines=[timeline(TRANSFORMS, 0.3)],
)
CHOICE = choice_layout()
HELLO = page(
    include(f"{ZONE}_curtain.ccbi", tag=1),
    node(
        title("Trick or treat!", (568, 470), size=60),
        label("Take a bag. It tells how many others you may open.", 24, (568, 190), width=600),
        tag=2,
    ),
    menu(*(button(f"{ZONE}/bag_half", at=(x, 330), tag=side, states=()) for side, x in enumerate((400, 736))), tag=3),
    include(f"{ZONE}_choice.ccbi", tag=4),
)
BOARD = node(
    menu(
        *(
            Node(
                "SpriteMenuItem",
                tag=number + 1,
                normal=f"{ZONE}/bag_1.png",
                anchor=(0.5, 0.5),
                position=place,
                opacity=0,
            )
            for number, place in enumerate(PLACES)
        ),
        tag=6,
    ),
    node(*(include(f"{ZONE}_bag.ccbi", place, tag=number + 1) for number, place in enumerate(PLACES)), tag=3200),
    tag=8,
)


def counter(words, place, width, tag):
    return node(
        plate((width, 58), (0, 0)),
        label(words, 18, (-width / 2 + 20, 0), GOLD, anchor=(0, 0.5)),
        label("0", 30, (30, 0), tag=1),
        at=place,
        tag=tag,
    )


TREATS = page(
    node(node(BOARD, tag=1), tag=1),
    include(f"{ZONE}_swirl.ccbi", tag=2, visible=False),
    counter("BAGS", (420, 48), 200, 3),
    counter("WIN", (716, 48), 260, 4),
)
BONUS = layout(
    "The bags. Its pages are the village, the first two bags, all others, and the summary.",
    page(sprite(f"{ZONE}_scene.png", at=MIDDLE, scale=1.25), include(f"{ZONE}_witch.ccbi", (108, 330), tag=1)),
    HELLO,
    TREATS,
    summary(700, 701, 702, 704),
)
STEPS = [
    {
        "Decision": "Pick",
        "Options": [
            option(kind, "Selection", count, 1, name=f"ZodiziruBonusGroupChoices{kind}")
            for kind, count in ((1, 3), (2, 4))
        ],
    },
    {
        "Decision": "Shells",
        "Options": [
            option(10 + i, "Multiplier", prize, name=f"Treat{prize}")
            for i, prize in enumerate((8, 10, 12, 15, 20, 25, 40, 80))
        ],
    },
]


# ---- Films


def witch_film(part, is_reversed):
    """She waves between sparks; 170 × 170."""
    sparks = "".join(
        f'<path d="{star(x, y, 7 + 5 * math.sin(part * math.tau + i * 2.1), 2.4, 4)}"'
        f" fill=\"{('#ffe27a', '#a8ff5a', '#ff9ae0')[i % 3]}\"/>"
        for i, (x, y) in enumerate(around(85, 85, 74, 9, math.tau * part / 9))
    )
    body = (
        '<circle cx="85" cy="85" r="84" fill="url(#glow)"/>'
        + sparks
        + f'<g transform="rotate({10 * math.sin(part * math.tau):.1f} 85 140)">'
        f"{at(85, 84 - 5 * math.sin(part * math.tau), 1.0, people.witch())}</g>"
    )
    return f'<g transform="translate(170 0) scale(-1 1)">{body}</g>' if is_reversed else body


def fire(part):
    return "".join(
        ellipse(65 + 9 * math.sin(part * 6 + i * 2), 70 - i * 11, 30 - i * 6, 36 - i * 6, color, opacity=0.85)
        for i, color in enumerate(("#ff5a1c", "#ff9a1c", "#ffd84a", "#fffbd0"))
    )


def sand(part):
    return "".join(
        f'<path d="{star(65 + 58 * part * math.cos(i * 2.4), 65 + 58 * part * math.sin(i * 2.4), 10 - 6 * part, 3, 4)}"'
        f' fill="{("#ffe27a", "#c88cff", "#8cffd0")[i % 3]}" opacity="{1.1 - part:.2f}"/>'
        for i in range(16)
    )


def bang(part):
    size = 14 + 48 * min(1, part * 1.8)
    return (
        f'<g opacity="{min(1, 1.25 - part):.2f}"><path d="{star(65, 65, size, size * 0.55, 12)}" fill="#7a2ac8"/>'
        f'<path d="{star(65, 65, size * 0.75, size * 0.4, 12)}" fill="#a8ff5a"/>{circle(65, 65, size * 0.3, "#fff")}'
        "</g>"
    )


def stream():
    """40 × 100; it is stretched."""
    return (
        gradients(slime=("#d8ff8c", "#6ce02c", "#2c9c14"))
        + '<path d="M10,0 H30 V88 Q30,100 20,100 Q10,100 10,88 Z" fill="url(#slime)" stroke="#0c3c14"'
        ' stroke-width="3"/><path d="M16,4 V86" stroke="#fff" stroke-width="3" opacity="0.6"/>'
    )


def sized(size, motif):
    return size, size, lambda: scaled(size / 130, motif())


FILMS = (
    repeated(
        f"{ZONE}/WildRandomFeature/WildDirect/wildDirect%04d.png",
        0,
        60,
        [(170, 170, lambda i=i: witch_film(i / 6, False)) for i in range(6)],
    )
    | repeated(
        f"{ZONE}/WildRandomFeature/WildReversed/wildReversed%04d.png",
        0,
        60,
        [(170, 170, lambda i=i: witch_film(i / 6, True)) for i in range(6)],
    )
    | repeated(f"{ZONE}/BroomFire/broomFire%04d.png", 0, 12, [(130, 130, lambda i=i: fire(i / 4)) for i in range(4)])
    | repeated(
        f"{ZONE}/MagicSand/magicSand%04d.png", 0, 19, [(130, 130, lambda i=i: sand((i + 1) / 6)) for i in range(6)]
    )
    | repeated(f"{ZONE}/Explode/explode%04d.png", 0, 15, [(130, 130, lambda i=i: bang((i + 1) / 6)) for i in range(6)])
    | repeated(
        f"{ZONE}/Cashback/phone%04d.png",
        0,
        60,
        [(130, 130, lambda i=i: phone((-9, 9)[i % 2], i % 3 + 1)) for i in range(6)],
    )
)
SIZES = {name: "{150, 126}" for name in ("ZodiziruCashback",)}
GAME = WitchGame(
    "Zodiziru",
    "Halloween Night",
    COLORS,
    [animals.black_cat, owl, treasures.green_potion, spider, broom, hat],
    wild=people.witch,
    scatter=treasures.pumpkin,
    bonus=both_bags,
    scene=haunted,
    room={"phone": (1124, 640)},
    machine=Machine(
        box=PHONE,
        tablet=TABLET,
        front=front,
        behind=[include(f"{ZONE}_mist.ccbi", tag=20)],
        draws_lines=True,
        pages=lambda device: [
            page(
                veil("#0c0420", opacity=0, tag=1),
                include(f"{ZONE}_call.ccbi", tag=2),
            )
        ],
    ),
    pictures={
        f"{ZONE}/pot.png": sized(74, treasures.cauldron),
        f"{ZONE}/stream.png": (40, 100, stream),
        f"{ZONE}/panel.png": (190, 76, panel),
        f"{ZONE}/emblem.png": (160, 200, lambda: emblem(GAME)),
        f"{ZONE}/big_phone.png": sized(240, lambda: phone(0, 2)),
        f"{ZONE}/bag_1.png": (130, 130, lambda: bag(BAGS[1])),
        f"{ZONE}/bag_2.png": (130, 130, lambda: bag(BAGS[2])),
        f"{ZONE}/bag_half.png": sized(
            180,
            lambda: '<clipPath id="half"><path d="M65,0 H130 V130 H65 Z"/></clipPath>'
            + bag(BAGS[1])
            + f'<g clip-path="url(#half)">{bag(BAGS[2])}</g>',
        ),
        f"{ZONE}/big_witch.png": sized(200, people.witch),
        f"{ZONE}/main/broom.png": (130, 130, broom),
    }
    | {
        f"{ZONE}/meow/{part + 1:02}.png": (
            65,
            65,
            lambda part=part: f'<g opacity="{1 - part / 5:.2f}">{white(animals.black_cat)}</g>',
        )
        for part in range(6)
    }
    | FILMS,
    files={
        "mist.ccbi": MIST,
        "steam.ccbi": STEAM,
        "call.ccbi": CALL,
        "witch.ccbi": WITCH,
        "curtain.ccbi": CURTAIN,
        "choice.ccbi": CHOICE,
        "bag.ccbi": bag_layout(),
        "swirl.ccbi": swirl_layout(),
        "bonus.ccbi": BONUS,
    }
    | {f"pot_{device}.ccbi": pot_layout(device) for device in BOXES}
    | {f"brew_{device}.ccbi": brew_layout(device) for device in BOXES},
    settings={
        "Game": {
            "TournamentBar": {"RoomForBoth": 1.9},
            "TagPaths": {
                "BackgroundNode": "20",
                "MultiplierFeatureContainer": str(POTS),
                "CatAndSpillTabletContainer": str(POTS),
                "PotTopGreenLightNode": "1,2",
                "PotSpillDownGreenLightNode": "1,3",
                "MultiplierRewardValueLabel": "1,4,1",
                "MultiplierHighlightingSprite": "1,4,2",
                "CashbackMistLayer": "1",
                "CashbackPopupContainer": "2",
                "CashbackCountLabel": f'2,{CALL.root.path("count")}',
                "CashbackPopupCloseButton": f'2,{CALL.root.path("close")}',
            },
            "Timelines": {
                "ShowScatterBackgroundTimeline": "Mist",
                "HideScatterBackgroundTimeline": "Clear",
                "DefaultTimeline": SHINES,
                "MultiplierTimelineFormatString": "Spill %d %d",
                "CatMoveOn_1st_Row_Timeline": "Fall 0",
                "CatMoveOn_2nd_Row_Timeline": "Fall 1",
                "CatMoveOn_3rd_Row_Timeline": "Fall 2",
            }
            | {
                f"PotMoveFrom_{(reel + 1) % 5}_to_{reel}_Timeline": f"Move {(reel + 1) % 5} {reel}" for reel in range(5)
            },
            "RoundPreCompletionActions": ["AnimateRandomWildReward", "AnimatePotSpilling"],
            "RoundActionsDurations": {"AnimateRandomWildReward": 3.4, "AnimatePotSpilling": 4},
            "CatAppeareAnimationString": f"frames:6, frameRate:14 @ size:(112*112) @{ZONE}/meow/%02d.png",
            "FlyingBroomSize": (100, 100),
            "WildRandomSize": (176, 176),
            "WildRandomOffset": (0, 10),
            "MultiplierValueFormatString": "+%s",
            "CashbackShowingDuration": 5,
            "JackpotCashBackFeature": {
                "MaxNumbersForJackpotPanel": 7,
                "TagPaths": {"JackpotLabel": f"{PANEL},1", "JackpotContainer": str(PANEL)},
            },
            "SlotMachine": {
                "LotteryAnimatedIconSizePhone": SIZES,
                "LotteryAnimatedIconSizeTablet": SIZES,
                "GoingCrazyActivatingPayRules": ["Scatter", "Bonus", "Cashback"],
            },
            "Popup": {"PublishCoupons": {"MegaWinPublishCouponName": "HalloweenMegaWin"}},
            "Audio": {
                "sound for start reel": "button_click.wav",
                "sound for reel loop": "slots_reels.wav",
                "sound for icon win": f"{ZONE}_win_%d.wav",
                "sound for wild card win": "DB_sparkle_animation.wav",
                "Sound_Move_Pot": "DB_reel_stop.wav",
                "Sound_Pot_Meets_Cat": "slots_scatter.wav",
                "Sound_Multiplier": "coins.wav",
                "Sound_Witch_Magic": "DB_sparkle_animation.wav",
                "Sound_Flying_Broom": "SB_flying_multiplier_moves.wav",
                "Sound_Broom_Lands": "firework_bang.wav",
                "Sound_Cashback_Phone_Win": "SB_bellring.wav",
                "Sound_Cashback_Popup": "Gift_Level_Up.wav",
                "Sound_Cashback_Counter": "coins.wav",
            },
        },
        "Bonus": {
            "TagPaths": {
                "WitchAnimationCCB": "1",
                "WelcomeBackgroundCCB": "1",
                "ContainerForHiding": "2",
                "HalfColoredButtonMenu": "3",
                "BlueRedContainerNode": f'4,{CHOICE.root.path("blueRed")}',
                "RedBlueContainerNode": f'4,{CHOICE.root.path("redBlue")}',
                "BlueRedLabel": f'4,{CHOICE.root.path("label10")}',
                "RedBlueLabel": f'4,{CHOICE.root.path("label20")}',
                "BlueRedLabelReverse": f'4,{CHOICE.root.path("label21")}',
                "RedBlueLabelReverse": f'4,{CHOICE.root.path("label11")}',
                "ContainerForHidingBagsForSwirling": "1",
                "BagContainerNode": "1,1",
                "BagSwirlingCCB": "2",
                "PickCountLabel": "3,1",
                "TotalWinLabel": "4,1",
                "BackButton": "1,704",
            },
            "AnimationParameters": {
                "DefaultDelay": 0.4,
                "FadeOutDuration": 0.4,
                "FadeOutDelayTime": 1,
                "CongratsPageDelay": 2.6,
            },
            "FontParameters": {"FontName": "Fonts/LeagueSpartan-ExtraBold.otf", "UnselectedBagLabelFontSize": 52},
            "Audio": {
                "BackgroundMusic": "Music/bonus_game.ogg",
                "SoundPopupWelcome": "Gift_Free_Rounds.wav",
                "SoundWelcomePopupBagPick": "button_click.wav",
                "SoundBagNotSelected": "SB_wheel_bounce.wav",
                "SoundBagPick": "SB_collect.wav",
                "SoundBagSpinning": "SB_flying_multiplier_moves.wav",
                "SoundPopupSummary": "Gift_Level_Up.wav",
                "SoundPopupSummaryClose": "button_click.wav",
                "SoundCounterWin": "coins.wav",
            },
        },
    },
    bonus_steps=STEPS,
    sounds={f"{ZONE}_win_{symbol}.wav": "slots_win.wav" for symbol in range(1, 8)},
    weights={"WildCard": 1.2, "Scatter": 2.4},
    server={
        "Symbols": {
            "Icon10": {"PayRule": "Cat"},
            "Icon9": {"PayRule": "Snow Owl"},
            "Icon8": {"PayRule": "Poison Bottle"},
            "Icon7": {"PayRule": "Black Spider"},
            "Icon6": {"PayRule": "Broom", "Weight": 5},
            "Icon5": {"PayRule": "Witch Hat", "Weight": 5},
            "Icon1": {"PayRule": "J"},
            "Icon3": {"PayRule": "K"},
            "Cashback": {"Weight": 2, "Needed": 3, "Feature": "Call"},
        },
        "Memory": {"CrossRoundWinValue": 30000},
        "Features": {
            "Brooms": {
                "Kind": "ChangingCells",
                "Pair": ["Icon5", "Icon6"],
                "Count": [2, 3],
                "Marks": {"ToDelete": True},
                "TriggerMarks": {"Data": {"TurnToWild": True}},
                "TriggerKey": "HorizontalMatchingPairIcons",
            },
            "Pots": {"Symbol": "Icon10", "Multipliers": {"1": 6, "2": 3, "5": 1}, "Pots": 1, "PotsInFreeRounds": 3},
            "Call": {"Kind": "Cashback", "Share": 3, "Symbols": 3},
        },
    },
    rules=(
        ("WildCard", "Stands for every symbol but those on their signs and the phones."),
        (
            "Icon10",
            (
                "A pot of brew goes over the reels. Where it meets a cat, it spills and pays up to five times your"
                " total bet."
            ),
        ),
        ("Icon6", "A witch's hat beside a broom: the witch lets brooms fly, which turn symbols wild."),
        ("Cashback", "A part of each bet is kept for you. Three phones bring the call that pays it out."),
        ("Scatter", "Three pumpkins anywhere bring eight free spins, and all wins are doubled."),
        ("Bonus", "Three pairs of bags anywhere lead to the trick or treat bags."),
    ),
)
