"""Greenwood Archer: Robin shoots for the poor. The bonus game is the tournament of archers."""
import bonus_stages
from bonus_stages import formula_keys
from draw import at, rounded, shape, star, symbol
from game_files import BELL, CHEER, Machine, option
from layouts import (
    CREAM,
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
    sprite,
    summary,
    timeline,
    title,
    welcome,
)
from motifs import circle, curve, ellipse, scaled, scenery, treasures
from motifs.people import person
from sheets import alone, gradients
from slot_kit import Game

ZONE = "zideduvazuduroz"
COLORS = "#e8f0a0", "#5c9c2c", "#1c3010"
INK = "#24101c"

# ---- The people of the forest, each in a box of 130 × 130


def cap(cloth, feather="#e8303c"):
    """Pointed, with a feather."""
    return (
        gradients(cap=cloth, quill=("#ffffff", feather))
        + shape("M88,28 Q112,-8 124,-20 Q126,10 96,34 Z", "url(#quill)", INK, 3.4)
        + curve("M94,28 Q108,4 119,-12", INK, 2)
        + shape("M20,46 Q30,2 76,2 Q104,8 112,40 Q64,22 20,46 Z", "url(#cap)", INK, 4)
        + shape("M10,52 Q56,16 118,38 Q124,46 112,50 Q62,34 22,58 Q8,60 10,52 Z", "url(#cap)", INK, 4)
        + curve("M34,26 Q48,12 72,11", "#fff", 4, 0.45)
    )


GREEN = "#c8ec7a", "#4c9c34", "#1c5420"


def robin():
    return person(
        lady=False,
        hair="short",
        color="golden",
        eyes="#3a9c5c",
        wears="tunic",
        cloth=GREEN,
        edge="#0c2c10",
        before=cap(GREEN),
        mouth="grin",
        brows="raised",
        beard="goatee",
        size=0.88,
        turn=0.5,
    )


def marian():
    return person(
        hair="braids",
        color="red",
        eyes="#3a8a5c",
        wears="gown",
        cloth=("#e4b4ff", "#8c4cc8", "#4a1c84"),
        edge="#240648",
        hat="wreath",
        necklace="greenBall",
        size=0.94,
        turn=-0.4,
        tilt=-3,
    )


def big_john():
    return person(
        lady=False,
        skin="tanned",
        face="round",
        hair="short",
        color="brown",
        eyes="#5a3a1c",
        wears="tunic",
        cloth=("#e0a870", "#945828", "#4c280c"),
        edge="#241004",
        beard="full",
        moustache=True,
        brows="bold",
    )


def friar():
    """With a tonsure and a full cup."""
    return person(
        lady=False,
        skin="rosy",
        face="round",
        hair="fringe",
        color="brown",
        eyes="#4a6a9c",
        wears="tunic",
        cloth=("#b88a64", "#6c4630", "#38201a"),
        edge="#1c0c08",
        mouth="laugh",
        brows="raised",
        turn=-0.4,
        before=curve("M29,62 Q30,36 65,33 Q100,36 101,62", "#220c04", 17)
        + curve("M29,62 Q30,36 65,33 Q100,36 101,62", "#84461e", 10)
        + curve("M36,48 Q44,38 62,37", "#c98850", 3),
    )


def nobleman():
    """He would like to catch them all."""
    return person(
        lady=False,
        hair="slick",
        color="black",
        eyes="#5a5a6c",
        wears="ermine",
        cloth=("#8c94b4", "#3c4464", "#14182c"),
        edge="#080a14",
        hat="crown",
        beard="goatee",
        moustache=True,
        brows="stern",
        lids="sly",
    )


# ---- What they need


def arrow(color, length=100):
    """Points to the right, 22 high."""
    return (
        gradients(shaft=("#ffe8b8", "#b87c34"))
        + shape("M4,2 L22,2 L28,11 L22,20 L4,20 L11,11 Z", color, INK, 2.6)
        + rounded(12, 8.4, length - 34, 5.2, 2, "url(#shaft)", INK, 2.2)
        + shape(f"M{length - 26},2 L{length - 2},11 L{length - 26},20 L{length - 21},11 Z", "#e8f0ff", INK, 2.6)
    )


def bullseye(rings=("#e8303c", "#ffffff", "#2a8ce0", "#ffffff", "#ffd23a")):
    """130 × 130."""
    return symbol(
        "".join(
            circle(65, 65, 60 - i * 11.5, color, "#3a1c0c" if i == 0 else "#00000044", 5 if i == 0 else 1.4)
            for i, color in enumerate(rings)
        )
        + ellipse(44, 36, 20, 10, "#fff", opacity=0.4, turn=-34)
    )


def hit_bullseye():
    return bullseye() + (
        f'<g transform="translate(65 65) rotate(-38) scale(-0.8 0.8) translate(-98 -11)">{alone(arrow("#3cb44c"))}</g>'
    )


def quiver():
    """Full of arrows."""
    feathers = "".join(
        shape(f"M{x},{y} l10,-22 l10,22 l-10,10 Z", color, INK, 3) + curve(f"M{x + 10},{y + 6} V{y + 34}", INK, 5)
        for x, y, color in ((32, 22, "#e8303c"), (50, 12, "#3cb44c"), (68, 20, "#ffd23a"))
    )
    return gradients(leather=("#e8a85c", "#9c5a24", "#54280c")) + symbol(
        feathers
        + shape("M36,42 H94 L86,118 Q65,130 44,118 Z", "url(#leather)", INK, 5)
        + rounded(30, 36, 70, 15, 6, "url(#gold)", "#6b3300", 4)
        + curve("M96,52 Q122,76 88,112", INK, 9)
        + curve("M96,52 Q122,76 88,112", "#c07a34", 4)
        + curve("M44,66 L86,66 M46,92 L84,92", "#ffd84a", 4, 0.8)
    )


def crossed_arrows():
    """Over a hunter's horn, for the wild card."""
    one = f'<g transform="translate(65 65) rotate(-45) scale(1.15) translate(-50 -11)">{alone(arrow("#3cb44c"))}</g>'
    other = f'<g transform="translate(65 65) rotate(-135) scale(1.15) translate(-50 -11)">{alone(arrow("#e8303c"))}</g>'
    return symbol(
        one
        + other
        + circle(65, 65, 22, "url(#gold)", "#6b3300", 4)
        + f'<path d="{star(65, 65, 15, 6)}" fill="#fff" stroke="#6b3300" stroke-width="2"/>'
    )


def loot():
    """A bag on an arrow."""
    return treasures.money_bag() + symbol(
        f'<g transform="translate(14 100) rotate(-24) scale(1.1)">{alone(arrow("#e8303c"))}</g>'
    )


def horn():
    return gradients(bone=("#fffdf0", "#f0d8a4", "#a87c3c")) + symbol(
        shape("M10,96 Q30,112 62,96 Q100,74 104,20 L124,16 Q124,96 66,120 Q26,130 10,96 Z", "url(#bone)", INK, 5)
        + ellipse(114, 18, 13, 8, "#5c3010", INK, 4, turn=-10)
        + curve("M46,104 Q52,112 52,122 M82,80 Q92,88 96,98", "#ffc83a", 9)
        + curve("M20,96 Q34,104 58,92", "#fff", 4, 0.6)
        + curve("M30,110 Q60,40 108,66", "#c82030", 4)
    )


# ---- Robin with his bow, 230 × 300. The arrow lies apart


def archer(drawn):
    legs = shape("M54,196 L50,262 H74 L82,212 L94,262 H118 L108,196 Z", "url(#tights)", INK, 4) + both_boots()
    tunic = (
        shape("M52,110 Q80,98 108,110 L116,214 Q82,228 46,214 Z", "url(#coat)", INK, 4)
        + rounded(46, 166, 70, 13, 4, "url(#belt)", INK, 3.4)
        + rounded(74, 163, 17, 19, 4, "url(#gold)", "#6b3300", 3)
        + curve("M80,112 V164", "#0c2c10", 3, 0.5)
    )
    back = f'<g transform="translate(26 92) rotate(-18) scale(0.46)">{alone(quiver())}</g>'
    string = "M166,34 L98,128 L166,222" if drawn else "M166,34 V222"
    bow = (
        curve("M166,34 Q214,74 206,128 Q214,182 166,222", INK, 12)
        + curve("M166,34 Q214,74 206,128 Q214,182 166,222", "#c07a34", 6.5)
        + curve(string, "#fff", 2.4)
    )

    def sleeve(path):
        return curve(path, INK, 24) + curve(path, "#5cac3c", 16)

    def hand(x, y):
        return circle(x, y, 9.5, "#ffd9bd", "#7c3f28", 3.4)

    holding = sleeve("M102,122 L186,128") + hand(203, 128)
    pulling = sleeve("M58,124 L36,140 L84,130" if drawn else "M58,124 L70,158 L128,134") + hand(
        98 if drawn else 142, 128 if drawn else 132
    )
    head = f'<g transform="translate(26 2) scale(0.86)">{robin()}</g>'
    return gradients(tights=("#c89a64", "#8a5a30", "#54300f"), coat=GREEN, belt=("#a8683c", "#54280c")) + symbol(
        back + legs + holding + bow + tunic + head + pulling
    )


def both_boots():
    return "".join(
        shape(f"M{x},252 H{x + 28} V274 Q{x + 44},278 {x + 42},290 H{x - 2} Z", "url(#belt)", INK, 4) for x in (48, 92)
    )


# ---- Scenes of 1136 × 640


def greenwood(game):
    """With the outlaws' camp."""
    return (
        scenery.forest()
        + at(1046, 540, 1.3, treasures.chest())
        + at(964, 580, 0.8, treasures.money_bag())
        + at(98, 590, 0.7, treasures.barrel())
    )


def tent(x, base, width, one, other):
    roof = "".join(
        f'<path d="M{x},{base - width * 1.3:.0f} L{x - width + k * width / 3:.0f},{base - width * 0.6:.0f}'
        f' h{width / 3:.0f} Z" fill="{(one, other)[k % 2]}"/>'
        for k in range(6)
    )
    walls = "".join(
        f'<rect x="{x - width * 0.86 + k * width * 0.287:.0f}" y="{base - width * 0.6:.0f}" width="{width * 0.29:.0f}"'
        f' height="{width * 0.6:.0f}" fill="{(one, other)[k % 2]}"/>'
        for k in range(6)
    )
    return (
        walls
        + roof
        + shape(
            (
                f"M{x},{base - width * 1.3:.0f} L{x - width},{base - width * 0.6:.0f} H{x + width} Z"
                f" M{x - width * 0.86:.0f},{base - width * 0.6:.0f} V{base} H{x + width * 0.86:.0f}"
                f" V{base - width * 0.6:.0f}"
            ),
            "none",
            INK,
            4.6,
        )
        + curve(f"M{x},{base - width * 1.3:.0f} v-34", INK, 5)
        + shape(f"M{x},{base - width * 1.3 - 36:.0f} l36,10 l-36,12 Z", other, INK, 3.4)
    )


def tournament(game=None):
    """Below the castle."""
    fence = "".join(rounded(x, 402, 13, 54, 4, "#e0a860", INK, 3.4) for x in range(4, 1136, 62)) + "".join(
        rounded(-10, y, 1160, 10, 3, "#c88a44", INK, 3.2) for y in (412, 434)
    )
    return (
        scenery.sky("day", (930, 90))
        + scenery.clouds()
        + alone(scenery.castle(568, 410, 1.15))
        + scenery.hills(390, ("#a8dc70", "#4c9c3c"), 1, 14)
        + tent(110, 430, 84, "#e8303c", "#fff4dc")
        + tent(300, 420, 62, "#2a8ce0", "#fff4dc")
        + tent(1030, 430, 84, "#3cb44c", "#fff4dc")
        + tent(846, 420, 62, "#ffc83a", "#e8303c")
        + fence
        + scenery.hills(470, ("#b8e878", "#5cac40", "#2c7434"), 3, 6)
        + scenery.grass(520, "#c8f48c", 50, ("#ffffff", "#ffd23a"))
    )


# ---- The machine


def shade():
    """Over the symbols: the reels bend away at both ends. At half the size."""
    return (
        '<linearGradient id="bend" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#0c1c08"'
        ' stop-opacity="0.6"/><stop offset="0.14" stop-color="#0c1c08" stop-opacity="0"/><stop offset="0.86"'
        ' stop-color="#0c1c08" stop-opacity="0"/><stop offset="1" stop-color="#0c1c08"'
        ' stop-opacity="0.6"/></linearGradient><rect width="384" height="205" fill="url(#bend)"/>'
    )


def hanging(rings):
    """A target on its ropes: 110 × 190, its middle 55 from below."""
    ropes = "".join(curve(f"M{x},0 V150", INK, 7) + curve(f"M{x},0 V150", "#e0b070", 3.4) for x in (34, 76))
    return ropes + f'<g transform="translate(0 80) scale(0.846)">{alone(bullseye(rings))}</g>'


RED_RINGS, GREEN_RINGS = ("#c81c28", "#fff4dc", "#e8303c", "#fff4dc", "#ffd23a"), (
    "#1c7c34",
    "#f4ffdc",
    "#3cb44c",
    "#f4ffdc",
    "#ffd23a",
)


def hit():
    """Sparks and splinters, 150 × 150."""
    return (
        '<circle cx="75" cy="75" r="72" fill="url(#glow)"/>'
        + f'<path d="{star(75, 75, 62, 24, 12)}" fill="#ff9a1e" stroke="#c2340a" stroke-width="3"/>'
        f'<path d="{star(75, 75, 42, 18, 12)}" fill="#ffe27a"/><path d="{star(75, 75, 22, 10, 8)}" fill="#fff"/>'
    )


BOXES = {"phone": (184, 126, 768, 410), "tablet": (176, 150, 724, 484)}


def foreground(device):
    """What is shot at and with; the scene moves the targets."""
    left, bottom, width, height = BOXES[device]
    is_phone = device == "phone"
    hidden, red, green = (700, 140, 1010) if is_phone else (828, 126, 936)

    def target(picture, x, tag):
        return node(
            sprite(f"{ZONE}/{picture}.png", (55, 55), anchor=(0.5, 55 / 190)),
            at=(x, hidden),
            size=(110, 110),
            anchor=(0.5, 0.5),
            tag=tag,
        )

    win = Node(
        "ColoredNode",
        label(None, 25, (151, 18), "#2a1004", tag=1, stroke=5),
        label(None, 25, (150, 20), CREAM, tag=2),
        size=(300, 40),
        anchor=(0.5, 0.5),
        cascadeOpacity=True,
        visible=False,
        tag=706,
    )
    return [
        sprite(
            f"{ZONE}/shade.png", (left + width / 2, bottom + height / 2), scale=(width / 384, height / 205), tag=4321
        ),
        target("target_red", red, 702),
        target("target_green", green, 701),
        node(include(f"{ZONE}_robin.ccbi", tag=1), at=(0, 96) if is_phone else (0, 126), scale=0.9, tag=703),
        include(f"{ZONE}_flame.ccbi", (0, 0), tag=705, visible=False),
        win,
    ]


ROBIN = layout(
    "Robin draws his bow and shoots.",
    sprite(
        f"{ZONE}/archer.png",
        (0, 0),
        anchor=(0, 0),
        during={
            "Prepare": {
                "frame": [(0, f"{ZONE}/archer.png"), (0.3, f"{ZONE}/archer_drawn.png")],
                "rotation": [(0, 0), (0.5, -7, "sineInOut")],
            },
            "Shoot": {"frame": [(0, f"{ZONE}/archer.png")], "rotation": [(0, -7), (0.1, 3), (0.4, 0, "sineInOut")]},
            "Default Timeline": {
                "frame": [(0, f"{ZONE}/archer_drawn.png"), (0.3, f"{ZONE}/archer.png")],
                "rotation": [(0, -5), (0.35, 3), (0.6, 0)],
            },
        },
    ),
    Node(
        "Layer",
        sprite(f"{ZONE}/arrow_red.png", (0, 0), rotation=-20, tag=1),
        sprite(f"{ZONE}/arrow_green.png", (0, 0), rotation=-20, tag=2),
        size=(0, 0),
        position=(176, 172),
        visible=False,
        tag=5,
        during={"Prepare": {"position": [(0, 176, 172), (0.3, 176, 172), (0.45, 140, 166)], "rotation": [(0, 0)]}},
    ),
    size=(230, 300),
    timelines=[timeline("Prepare", 0.6), timeline("Shoot", 1), timeline("Default Timeline", 0.8)],
)
FLAME = layout(
    "An arrow hits.",
    sprite(
        f"{ZONE}/hit.png",
        scale=0,
        during={
            "Default Timeline": {
                "scale": [(0, 0.3), (0.15, 1.15, "out 2"), (0.6, 0.7)],
                "opacity": [(0, 255), (0.3, 255), (0.6, 0)],
                "rotation": [(0, 0), (0.6, 40)],
            }
        },
    ),
    size=(0, 0),
    timelines=[timeline("Default Timeline", 0.6)],
)
EDGE = layout(
    "A beam beside the reel.",
    sprite("glow.png", scale=(0.8, 6), opacity=0, during={"fade in": fade(0, 230)}),
    size=(0, 0),
    timelines=[timeline("fade in", 0.4)],
)
CRAZY = layout(
    "The reel that may bring it.",
    sprite("slots/suspense.png", (80, 200), during={"going crazy": {"opacity": [(0, 120), (0.3, 255), (0.6, 120)]}}),
    include(f"{ZONE}_going_crazy_edge.ccbi", (4, 200)),
    include(f"{ZONE}_going_crazy_edge.ccbi", (156, 200)),
    size=(160, 400),
    timelines=[timeline("going crazy", 0.6, next="going crazy")],
)

# ---- The bonus game: first the arrows, then two rows of targets, and at last the golden ones

QUIVERS = [(268 + 150 * i, 330) for i in range(5)]
TARGETS = {
    1: [(470 + 118 * i, y) for y in (418, 264) for i in range(4)],
    2: [(470 + 118 * i, y) for y in (418, 264) for i in range(4)],
}
HAND = 308, 196
SHOWN = 0.55  # seconds until the arrow has hit


def reward(words="Show"):
    """Comes when the arrow has hit."""
    return layout(
        "What it brings.",
        label(
            None,
            33,
            (0, 0),
            CREAM,
            tag=1,
            stroke=4,
            scale=0,
            during={
                "Show": {"scale": [(0, 0), (SHOWN, 0), (SHOWN + 0.3, 1.25, "backOut 2"), (SHOWN + 0.6, 1)]},
                "Give": {"scale": [(0, 0), (0.3, 1.2, "backOut 2"), (1.2, 1)]},
                "Miss": {"scale": [(0, 0), (0.3, 0.8)], "opacity": [(0, 150)]},
            },
        ),
        size=(0, 0),
        timelines=[timeline("Show", SHOWN + 0.7), timeline("Give", 1.4), timeline("Miss", 1.6)],
    )


def falling(picture):
    """The target stands until the arrow has hit. Those that nobody shot at grow pale."""
    return layout(
        "A target that is hit.",
        sprite(
            picture,
            (0, 0),
            opacity=0,
            during={
                "Hit": {
                    "opacity": [(0, 255), (SHOWN, 255), (SHOWN + 0.3, 90)],
                    "rotation": [(0, 0), (SHOWN, 0), (SHOWN + 0.06, 9), (SHOWN + 0.14, -7), (SHOWN + 0.3, 0)],
                },
                "Animation Timeline": fade(255, 70, 0.3),
            },
        ),
        sprite(
            f"{ZONE}/hit.png",
            (0, 0),
            scale=0,
            during={"Hit": {"scale": [(0, 0), (SHOWN, 0), (SHOWN + 0.1, 0.9), (SHOWN + 0.3, 0)]}},
        ),
        size=(0, 0),
        timelines=[timeline("Hit", SHOWN + 0.4), timeline("Animation Timeline", 0.4)],
    )


def range_of_targets(stage, picture, heading):
    places = TARGETS[stage]
    return layout(
        f"{heading}",
        title(heading, (640, 524), size=44),
        menu(*(button(f"{ZONE}/{picture}", place) for place in places), tag=1),
        node(*(include(f"{ZONE}_bonus_{picture}.ccbi", place) for place in places), tag=3),
        node(*(include(f"{ZONE}_bonus_reward.ccbi", place) for place in places), tag=2),
        include(f"{ZONE}_robin.ccbi", (130, 64), tag=4),
        node(sprite(f"{ZONE}/arrow_green.png", visible=False, tag=1), at=HAND, tag=5),
    )


CONTROLLER = bonus_stages.places(
    "The tournament of archers, with places for its stages and popups.",
    sprite(f"{ZONE}_tournament.png", MIDDLE, scale=1.25),
    stages=3,
)
HUD = layout(
    "Arrows, win and multiplier.",
    *(
        part
        for x, words, tag in ((270, "ARROWS", 1), (568, "HITS", 2), (866, "LUCK", 3))
        for part in (
            plate((240, 50), (x, 36)),
            label(words, 19, (x - 62, 36), "#dcc8ff"),
            label(None, 29, (x + 46, 36), CREAM, tag=tag),
        )
    ),
)
STAGE_0 = layout(
    "Choose a quiver.",
    title("Choose a quiver!", (568, 500)),
    menu(*(button(f"{ZONE}/quiver", place) for place in QUIVERS), tag=1),
    node(*(include(f"{ZONE}_bonus_reward.ccbi", (x, y - 100)) for x, y in QUIVERS), tag=2),
    node(tag=3),
)  # nothing falls


def stage_step(number, options):
    return {
        "Decision": "Stage",
        "EndsAtOnce": True,
        "Multiplies": "Never",
        "Options": [option(number + i, *one) for i, one in enumerate(options)],
    }


BY_REWARD = "Multiplier", "BonusMultiplier", "LevelUp"
SWISH = "SB_slot_bounce.wav"


class GreenwoodArcher(Game):
    def symbols(self):
        return super().symbols() | {"SpecialIcon1": loot, "SpecialIcon2": horn}

    def moving(self):
        return super().moving() + ["SpecialIcon1", "SpecialIcon2"]


PICTURES = {
    "shade": (384, 205, shade),
    "archer": (230, 300, lambda: archer(False)),
    "archer_drawn": (230, 300, lambda: archer(True)),
    "arrow_red": (100, 22, lambda: arrow("#e8303c")),
    "arrow_green": (100, 22, lambda: arrow("#3cb44c")),
    "target_red": (110, 190, lambda: hanging(RED_RINGS)),
    "target_green": (110, 190, lambda: hanging(GREEN_RINGS)),
    "hit": (150, 150, hit),
    "reels_free": f"{ZONE}/reels.png",
    "quiver": (130, 130, quiver),
    "quiver_pressed": (130, 130, lambda: '<g transform="translate(4 6) scale(0.94)">' + alone(quiver()) + "</g>"),
}
for _name, _rings in (
    ("butt", ("#e8303c", "#fff4dc", "#2a8ce0", "#fff4dc", "#ffd23a")),
    ("golden_butt", ("#c07a0a", "#fff0b0", "#ffc83a", "#fff0b0", "#e8303c")),
):
    PICTURES |= {
        _name: (110, 110, lambda rings=_rings: scaled(0.846, alone(bullseye(rings)))),
        f"{_name}_pressed": (
            110,
            110,
            lambda rings=_rings: f'<g transform="translate(4 4) scale(0.78)">{alone(bullseye(rings))}</g>',
        ),
    }

GAME = GreenwoodArcher(
    "RobinHood",
    "Greenwood Archer",
    COLORS,
    [robin, marian, big_john, friar, nobleman],
    wild=crossed_arrows,
    scatter=quiver,
    bonus=hit_bullseye,
    scene=greenwood,
    icon=robin,
    room={"phone": (1136, 640)},
    machine=Machine(box=BOXES["phone"], tablet=BOXES["tablet"], front=foreground, draws_lines=True),
    settings={
        "Game": {
            "InfoLayer": {
                "TagPaths": {
                    "RobinNode": "703",
                    "RobinCCB": "1",
                    "ArrowLayer": "5",
                    "RedArrowSprite": "5,1",
                    "GreenArrowSprite": "5,2",
                    "FlameCCB": "705",
                    "RescatterTargetNode": "701",
                    "MultiplierTargetNode": "702",
                    "RescatterLabelNode": "706",
                    "RescatterWinLabel": "1",
                    "RescatterWinLabel1": "2",
                }
            },
            "Timelines": {"RobinPrepareShootTimeline": "Prepare", "RobinShootTimeline": "Shoot"},
            "Line": {"LineColors": []},
            "Audio": {
                "sound for icon win multi": "slots_icon_%s.wav",
                "scatter red win": BELL,
                "scatter shoot red": SWISH,
                "scatter green win": BELL,
                "scatter shoot green": SWISH,
            },
        },
        "Bonus": bonus_stages.settings(ZONE, 3, [0, 1, 2])
        | {
            "BackgroundSoundsForLayers": {"WelcomePopup": "Music/bonus_game.ogg", "Stages": "Music/bonus_game.ogg"},
            "AppearanceSoundsForLayers": {"WelcomePopup": CHEER, "CongratulationsPopup": "Gift_Level_Up.wav"},
            "TimelineNamesForSelectedRewardTypes": {"Selection": "Give"} | dict.fromkeys(BY_REWARD, "Show"),
            "TimelineNamesForUnselectedRewardTypes": dict.fromkeys(("Selection", *BY_REWARD), "Miss"),
            "TimelineNamesForSelectedAnimationTypes": dict.fromkeys(BY_REWARD, "Hit"),
            "SelectionSoundsForLotteryRewardTypes": {
                "Selection": BELL,
                "Multiplier": "coins.wav",
                "BonusMultiplier": BELL,
                "LevelUp": CHEER,
            },
            "RewardFormatsForLotteryRewardTypes": {
                "Selection": "+%d",
                "BonusMultiplier": "x%d",
                "LevelUp": "ON!",
                "Multiplier": "%s",
            },
            "UnselectedItemsSoundName": "SB_tick.wav",
            "WinLabelTagPath": "2",
            "LivesLabelTagPath": "1",
            "TagPaths": {"AccumulatedMultiplierLabel": f"{bonus_stages.HUD},3"},
            "RewardLabelTagPath": "1",
            "CongratsPopupWinCountingDuration": 1,
            "CongratsPopupDisplayDelay": 1,
            "Marksman": {
                "MarksmanTagPath": "4",
                "MarksmanArrowFlyingTagPath": "5,1",
                "MarksmanArrowFlying_angleHorizontal": -180,
                "MarksmanArrowFlying_Delay": 0.3,
                "MarksmanArrowFlying_Time": 0.25,
                "MarksmanArrowFlying_TargetNormalScale": 0.6,
            },
            "LocalizationKeys": formula_keys(f"{ZONE}_bonus_formula"),
        },
    },
    weights={"WildCard": 1.8},
    server={
        "Symbols": {"SpecialIcon1": {"Weight": 0}, "SpecialIcon2": {"Weight": 0}},
        "InFreeRounds": {"Symbols": {"SpecialIcon1": {"Weight": 1}, "SpecialIcon2": {"Weight": 1}}},
        "Features": {
            "Bonus": {"IgnoresMultiplier": True},
            "SpecialSymbols": {
                "In": "FreeRounds",
                "Symbols": ["SpecialIcon1", "SpecialIcon2"],
                "Rewards": [
                    {"RewardType": "TotalBetMultiplier", "RewardValue": value, "Weight": weight}
                    for value, weight in ((1, 40), (2, 25), (3, 12), (5, 6), (10, 2))
                ]
                + [
                    {"RewardType": "ExtraScatterRounds", "RewardValue": value, "Weight": weight}
                    for value, weight in ((1, 12), (2, 5), (3, 2))
                ],
            },
        },
    },
    bonus_steps=[
        stage_step(1, [("Selection", arrows) for arrows in (3, 4, 5, 5, 6)]),
        stage_step(
            11,
            [("Multiplier", value) for value in (10, 15, 20, 25, 40)]
            + [("BonusMultiplier", 2), ("LevelUp", 0), ("LevelUp", 0)],
        ),
        stage_step(
            21,
            [("Multiplier", value) for value in (40, 50, 60, 75, 100, 150)]
            + [("BonusMultiplier", 2), ("BonusMultiplier", 3)],
        ),
    ],
    files={
        "robin.ccbi": ROBIN,
        "flame.ccbi": FLAME,
        "going_crazy.ccbi": CRAZY,
        "going_crazy_edge.ccbi": EDGE,
        "bonus.ccbi": CONTROLLER,
        "bonus_hud.ccbi": HUD,
        "bonus_welcome.ccbi": layout("The tournament begins.", *welcome().children),
        "bonus_summary.ccbi": layout("What the arrows have won.", *summary().children),
        "bonus_reward.ccbi": reward(),
        "bonus_stage_0.ccbi": STAGE_0,
        "bonus_stage_1.ccbi": range_of_targets(1, "butt", "Hit them all!"),
        "bonus_stage_2.ccbi": range_of_targets(2, "golden_butt", "The golden round!"),
        "bonus_butt.ccbi": falling(f"{ZONE}/butt.png"),
        "bonus_golden_butt.ccbi": falling(f"{ZONE}/golden_butt.png"),
    },
    pictures={f"{ZONE}/{name}.png": picture for name, picture in PICTURES.items()},
    backgrounds={"tournament": tournament},
    texts={
        "pick_bonus_title": "The archers' tournament",
        "pick_bonus_rules": "A quiver has your arrows. Each hit wins, and some targets lead you to the golden ones.",
        f"{ZONE}_bonus_formula": "Your hits x bet per line",
    },
    rules=(
        ("WildCard", "Stands for every symbol but those on their signs, the bag and the horn."),
        (
            "Scatter",
            (
                "Three quivers bring eight free spins with doubled wins. Then bags and horns are shot for: they bring"
                " coins or more free spins."
            ),
        ),
        ("Bonus", "Three targets lead to the tournament of archers."),
    ),
)
