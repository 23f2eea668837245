"""Family Gold: a family of miners fills its depot with ten plates of gold, and lowers grandfather into the shaft."""
import math

from classic_kit import ClassicGame, film, hint, repeated, spread, win_light
from control_bars import bar_with
from draw import at, rounded, shape, star, symbol
from draw_zavevir import win_frame
from game_files import ByDevice, Machine, levels
from layouts import (
    CREAM,
    GOLD,
    MIDDLE,
    SUMMARY,
    Node,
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
    timeline,
    title,
)
from motifs import circle, curve, ellipse, scaled, shine
from motifs.people import person
from motifs.scenery import at_layout, rock
from sheets import alone, gradients
from slot_kit import called

ZONE = "zuvevuva"
COLORS = "#ffe27a", "#b8641c", "#38180a"
DARK = "#2a1006"
ROWS, COLUMNS = (336, 253, 170, 87), [60 + 120 * i for i in range(5)]  # of the rocks in the shaft


# ---- The family, each in a box of 130 × 130


def grandmother():
    return person(
        hair="bun",
        color="white",
        eyes="#4a8ac0",
        face="round",
        wears="blouse",
        cloth=("#ffc8dc", "#d85a8c", "#84204c"),
        edge="#400a20",
        hat="miner",
        felt=("#ffb0d0", "#e0508c", "#8c1c4c"),
        glasses="#a8641a",
        mouth="grin",
        old=True,
        tilt=-3,
    )


def grandfather():
    return person(
        lady=False,
        skin="rosy",
        hair="flowing",
        color="white",
        eyes="#3a7a9c",
        wears="shirt",
        cloth=("#ff9a7a", "#d0381c", "#74140a"),
        edge="#340804",
        hat="miner",
        felt=("#fff0a0", "#f0b01c", "#a86404"),
        beard="long",
        moustache="long",
        brows="kind",
        old=True,
    )


def daughter():
    return person(
        hair="braids",
        color="red",
        eyes="#35a55c",
        wears="shirt",
        cloth=("#b0f0a0", "#4cac44", "#1c6424"),
        edge="#0a300c",
        hat="miner",
        felt=("#d0ffa8", "#6cc83c", "#2c7414"),
        mouth="grin",
        turn=0.6,
        tilt=4,
    )


def son():
    return person(
        lady=False,
        hair="short",
        color="brown",
        eyes="#6a4a2c",
        wears="shirt",
        cloth=("#a8d4ff", "#3c7cd0", "#143c84"),
        edge="#081c44",
        hat="miner",
        felt=("#b0dcff", "#3c8ce0", "#14448c"),
        mouth="smirk",
        brows="bold",
        turn=-0.6,
        tilt=-4,
    )


def baby():
    dummy = circle(65, 96, 13, "url(#blue)", "#0a3070", 3.4) + circle(65, 96, 6, "#fff", "#0a3070", 2.6)
    return person(
        lady=False,
        skin="rosy",
        face="round",
        hair="bald",
        color="golden",
        eyes="#3a8ae0",
        brows="raised",
        wears="vest",
        cloth=("#ffffff", "#fff0c0", "#e0b46a"),
        edge="#7c4c14",
        hat="miner",
        felt=("#ffd0a0", "#f08a3c", "#a8480c"),
        mouth="calm",
        before=dummy,
        size=0.96,
    )


# ---- Gold and tools


def nugget(form=1):
    """86 × 94."""
    outline = (
        "M14,62 L8,38 L26,14 L50,8 L74,22 L80,50 L66,78 L38,86 Z",
        "M10,48 L22,18 L46,10 L70,16 L80,44 L70,70 L46,84 L18,74 Z",
        "M16,70 L10,44 L24,22 L44,16 L62,8 L78,30 L76,60 L56,82 L30,84 Z",
    )[form - 1]
    facets = (
        "M26,14 L38,40 L8,38 M38,40 L66,44 L74,22 M66,44 L60,80 M38,40 L34,84",
        "M22,18 L36,42 L10,48 M36,42 L64,40 L70,16 M64,40 L58,76 M36,42 L28,78",
        "M24,22 L40,42 L10,44 M40,42 L62,36 L62,8 M62,36 L76,60 M40,42 L42,84",
    )[form - 1]
    return symbol(shape(outline, "url(#gold)", "#5d2a04", 4.4) + curve(facets, "#fff6c0", 3, 0.8) + shine(34, 28, 9, 5))


def small_nugget(form):
    return scaled(0.5, alone(nugget(form)))


def nuggets():
    places = (
        (2, 52, 0.62, 1),
        (72, 52, 0.62, 3),
        (36, 60, 0.68, 2),
        (20, 14, 0.6, 3),
        (56, 10, 0.62, 1),
        (40, 34, 0.6, 2),
    )
    return symbol(
        "".join(f'<g transform="translate({x} {y}) scale({s})">{alone(nugget(form))}</g>' for x, y, s, form in places)
        + "".join(
            f'<path d="{star(x, y, r, r * 0.24, 4)}" fill="#fff"/>'
            for x, y, r in ((104, 20, 14), (24, 26, 10), (70, 66, 9))
        )
    )


def pick(turn=0):
    """The hand is at 65, 118, the head above."""
    return (
        gradients(wood=("#f0b87a", "#b06a2c", "#6a3410"), iron=("#ffffff", "#b0bed4", "#4c5a78"))
        + f'<g transform="rotate({turn} 65 65)">'
        + rounded(57, 22, 16, 106, 7, "url(#wood)", "#34160a", 4.4)
        + shape("M2,48 Q16,8 56,8 H74 Q114,8 128,48 Q104,30 74,34 H56 Q26,30 2,48 Z", "url(#iron)", "#1c2438", 4.4)
        + curve("M18,28 Q32,15 54,15", "#fff", 4, 0.9)
        + "</g>"
    )


def crossed_picks():
    lantern = (
        shape("M46,52 H84 L90,112 H40 Z", "url(#yellowBall)", "#34160a", 4.4)
        + rounded(36, 106, 58, 16, 5, "url(#red)", "#4a0008", 4)
        + shape("M42,54 Q65,30 88,54 Z", "url(#red)", "#4a0008", 4)
        + curve("M65,34 V22 M54,22 Q65,8 76,22", "#34160a", 4.4)
        + curve("M54,60 V104 M76,60 V104", "#34160a", 3, 0.6)
        + '<path d="M65,66 Q78,84 65,98 Q52,84 65,66 Z" fill="#fff8c0" stroke="#f08a1a" stroke-width="3"/>'
    )
    return symbol(alone(pick(42)) + alone(pick(-42)) + circle(65, 80, 56, "url(#glow)", opacity=0.6) + lantern)


def cart():
    heap = "".join(
        f'<g transform="translate({x} {y}) scale({s})">{alone(nugget(form))}</g>'
        for x, y, s, form in ((12, 18, 0.5, 1), (76, 18, 0.5, 3), (44, 4, 0.56, 2), (30, 26, 0.5, 3), (60, 26, 0.5, 1))
    )

    def wheel(x):
        return circle(x, 112, 15, "url(#iron)", "#1c2438", 4.4) + circle(x, 112, 5, "#1c2438")

    return gradients(iron=("#ffffff", "#b0bed4", "#4c5a78"), box=("#ffb46a", "#b8501c", "#641c08")) + symbol(
        heap
        + shape("M4,48 H126 L112,104 H18 Z", "url(#box)", DARK, 4.6)
        + rounded(0, 42, 130, 14, 6, "url(#iron)", "#1c2438", 4)
        + curve("M34,58 L40,102 M65,58 V102 M96,58 L90,102", DARK, 4, 0.5)
        + wheel(36)
        + wheel(94)
    )


# ---- The mine: what the reels leave to see lies at both sides


def timber(x, top=40, width=34):
    return (
        rounded(x, top, width, 640 - top, 5, "url(#beam)", DARK, 4)
        + curve(f"M{x + width * 0.3:.0f},{top + 20} V620 M{x + width * 0.66:.0f},{top + 50} V600", DARK, 2.4, 0.4)
        + "".join(circle(x + width / 2, y, 4, "#2c3448", "#0c1020", 2) for y in (top + 24, 330, 600))
    )


def lantern(x, y, size=1):
    return (
        circle(x, y, 120 * size, "url(#glow)", opacity=0.8)
        + f'<g transform="translate({x} {y}) scale({size})">'
        + curve("M0,-46 V-24", DARK, 5)
        + shape("M-14,-12 H14 L18,22 H-18 Z", "url(#yellowBall)", DARK, 4)
        + shape("M-18,-10 Q0,-30 18,-10 Z", "url(#red)", DARK, 4)
        + rounded(-21, 20, 42, 10, 4, "url(#red)", DARK, 3.6)
        + "</g>"
    )


def cave(deep=False):
    """Its walls have gold in them."""
    body = (
        '<radialGradient id="hole" cx="0.5" cy="0.45" r="0.75"><stop offset="0" stop-color="#a8683c"/>'
        '<stop offset="0.5" stop-color="#5c3024"/><stop offset="1" stop-color="#1c0c14"/></radialGradient>'
        + gradients(beam=("#e0a060", "#9c5c2c", "#5c2c10"))
        + '<rect width="1136" height="640" fill="url(#hole)"/>'
    )
    for i in range(90):  # stones
        x, y, size = i * 331 % 1180 - 20, i * 197 % 660 - 10, 22 + i * 13 % 34
        body += (
            f'<path d="M{x - size},{y + size * 0.3:.0f} L{x - size * 0.5:.0f},{y - size * 0.6:.0f}'
            f" L{x + size * 0.4:.0f},{y - size * 0.7:.0f} L{x + size},{y} L{x + size * 0.5:.0f},{y + size * 0.7:.0f}"
            f' L{x - size * 0.4:.0f},{y + size * 0.7:.0f} Z"'
            f" fill=\"{('#fff0d0', '#1c0810')[i % 2]}\" opacity=\"{0.05 + i % 3 * 0.03:.2f}\"/>"
        )
    for i in range(110):  # gold
        x, y = round(i * 0.618034 % 1 * 1136), round(i * 0.754878 % 1 * 620)
        if not 240 < x < 880 or deep:
            body += (
                f'<path d="M{x},{y} l{10 + i % 4 * 5},-6 l8,{8 + i % 3 * 4} l-14,9 Z" fill="url(#gold)"'
                ' stroke="#5d2a04" stroke-width="1.6"/>'
                + (f'<path d="{star(x + 10, y, 11, 2.4, 4)}" fill="#fff8d0"/>' if i % 4 == 0 else "")
            )
    return body


def mine(game):
    rails = curve("M0,612 H1136 M0,626 H1136", "#1c2438", 9) + curve("M0,609 H1136", "#b0bed4", 4)
    return (
        cave()
        + timber(-6)
        + timber(150)
        + timber(952)
        + timber(1108)
        + rounded(-10, 24, 1156, 34, 6, "url(#beam)", DARK, 4)
        + lantern(104, 120, 1.1)
        + lantern(1040, 120, 1.1)
        + alone(rock(60, 610, 130, ("#c89c7c", "#7c5040", "#3c2420")))
        + alone(rock(1076, 610, 130, ("#c89c7c", "#7c5040", "#3c2420")))
        + at(250, 550, 0.9, cart())
        + at(890, 550, 0.9, cart())
        + rails
    )


def shaft():
    """For the bonus game: four ledges."""
    ledges = "".join(
        shape(
            (
                f"M-150,{y + 8} Q200,{y + 2} 568,{y + 8} T1290,{y + 8} V{y + 22} Q800,{y + 32} 568,{y + 24}"
                f" T-150,{y + 24} Z"
            ),
            "#7c4a34",
            "#1c0810",
            3,
        )
        for y in [640 - row for row in ROWS]
    )
    return cave(True) + at_layout(
        ledges
        + timber(110, -90)
        + timber(992, -90)
        + lantern(60, 200)
        + lantern(1076, 200)
        + lantern(60, 440)
        + lantern(1076, 440)
    )


# ---- The depot: ten plates on its shelves, and a heap of gold below. Its origin is the middle of its foot

DEPOT_SIZE = 250, 560
PLATES = [(-52 if i % 2 == 0 else 52, 180 + i // 2 * 80) for i in range(10)]
HEAPS = [(-62, 40), (62, 40), (0, 34), (-30, 58), (34, 60), (-74, 74), (76, 76), (0, 86), (-38, 102), (40, 104)]


def depot():
    width, height = DEPOT_SIZE
    shelves = "".join(
        rounded(14, height - 141 - row * 80, width - 28, 10, 3, "url(#beam)", DARK, 3) for row in range(5)
    )
    return gradients(beam=("#f0b87a", "#b06a2c", "#6a3410"), inside=("#1c0a10", "#4a2418")) + symbol(
        rounded(12, 10, width - 24, height - 18, 10, "url(#inside)", DARK, 4)
        + shelves
        + "".join(rounded(x, 4, 20, height - 8, 6, "url(#beam)", DARK, 4) for x in (3, width - 23))
        + rounded(3, 2, width - 6, 20, 7, "url(#beam)", DARK, 4)
        + rounded(3, height - 26, width - 6, 22, 7, "url(#beam)", DARK, 4)
        + "".join(circle(x, y, 5, "url(#gold)", DARK, 2.4) for x in (13, width - 13) for y in (12, height - 15))
    )


def gold_plate(filled):
    """91 × 78."""
    rim = gradients(dish=("#fffbd0", "#ffc81c", "#a85c04") if filled else ("#b08a74", "#6c4838", "#38201c")) + symbol(
        ellipse(45, 58, 41, 13, "url(#dish)", "#3a1604", 4)
        + ellipse(45, 55, 29, 7, "#8a4a04" if filled else "#2c1410", "none", 0, 0.7)
    )
    bars = "".join(
        f'<g transform="translate({x} {y}) scale(0.38)">{alone(nugget(form))}</g>'
        for x, y, form in ((10, 30, 1), (46, 30, 3), (28, 24, 2), (20, 8, 3), (38, 6, 1))
    )
    return rim + (bars if filled else "")


def plate_light():
    return circle(45, 40, 38, "url(#glow)") + f'<path d="{star(45, 40, 38, 4, 8)}" fill="#fff" opacity="0.8"/>'


def heap():
    """70 × 56."""
    return "".join(
        f'<g transform="translate({x} {y}) scale({s})">{alone(nugget(form))}</g>'
        for x, y, s, form in ((2, 20, 0.36, 1), (36, 20, 0.36, 3), (18, 12, 0.4, 2))
    )


FALLING = layout(
    "Gold falls onto the heap.",
    *(
        sprite(
            f"{ZONE}/goldRock/{i % 3 + 1}.png",
            (-70 + i * 20, 170),
            scale=0.5,
            opacity=0,
            during={
                "falling gold": {
                    "position": [
                        (0, (-70 + i * 20, 170)),
                        (0.04 * i + 0.02, (-70 + i * 20, 170)),
                        (0.04 * i + 0.22, (-70 + i * 20, 60), "sineIn"),
                    ],
                    "opacity": [(0, 0), (0.04 * i + 0.02, 255), (0.04 * i + 0.18, 255), (0.04 * i + 0.22, 0)],
                }
            },
        )
        for i in range(8)
    ),
    size=(0, 0),
    timelines=[timeline("falling gold", 0.52)],
)


def message(about, name, seconds, *parts):
    """It comes and goes."""
    moves = {name: {"scale": [(0, 0), (0.35, 1, "backOut 2"), (seconds - 0.3, 1), (seconds, 0, "sineIn")]}}
    return layout(
        f"{about}.",
        node(*parts, scale=0, tag=1, visible=False, during=moves),
        size=(0, 0),
        timelines=[timeline(name, seconds)],
    )


COLLECTED = message(
    "How much gold there is",
    "scatter message",
    3,
    plate((236, 200), (0, 0)),
    label(None, 29, (0, 0), CREAM, width=206, tag=1),
)
FULL = message(
    "The depot is full",
    "full storage",
    4.6,
    sprite("rays.png", scale=0.9),
    title("FULL\nSTORAGE!", (0, 0), size=42, align="center", stroke=5),
)
TWINKLE = layout(
    "The full depot shines.",
    node(
        *(
            sprite(
                "star_spark.png",
                (x, y),
                scale=0,
                during={
                    "full storage animations": {
                        "scale": [(0, 0)]
                        + [
                            (0.15 + i * 0.12 % 0.5 + turn * 0.6 + part, 2 * (part == 0.15))
                            for turn in range(5)
                            for part in (0, 0.15, 0.3)
                        ]
                    }
                },
            )
            for i, (x, y) in enumerate(PLATES)
        ),
        tag=1,
        visible=False,
    ),
    size=(0, 0),
    timelines=[timeline("full storage animations", 4)],
)


def areas(left, right, tag, at_height):
    """Where thrown gold comes from, and where it falls: places and sizes."""
    return node(
        node(at=(-60, 0), size=(120, 50), tag=1),
        node(at=left[:2], size=left[2:], tag=2),
        node(at=right[:2], size=right[2:], tag=3),
        at=(0, at_height),
        tag=tag,
    )


DEPOT = layout(
    "Ten plates of gold beside the reels.",
    sprite(f"{ZONE}/depot.png", (0, DEPOT_SIZE[1] / 2)),
    *(sprite(f"{ZONE}/plate_light.png", place, visible=False, tag=701 + i) for i, place in enumerate(PLATES)),
    *(sprite(f"{ZONE}/plate_empty.png", place, tag=801 + i) for i, place in enumerate(PLATES)),
    *(sprite(f"{ZONE}/plate.png", place, visible=False, tag=901 + i) for i, place in enumerate(PLATES)),
    include(f"{ZONE}_falling_gold.ccbi", (0, 0), tag=204),
    *(
        sprite(f"{ZONE}/heap.png", place, visible=False, tag=1001 + i)
        for i, place in sorted(enumerate(HEAPS), key=lambda one: -one[1][1])
    ),
    include(f"{ZONE}_twinkle.ccbi", (0, 0), tag=203),
    areas((-560, -700, 260, 60), (300, -700, 260, 60), 500, 430),
    areas((-1100, -700, 700, 60), (340, -700, 500, 60), 501, 500),
    include(f"{ZONE}_message.ccbi", (0, 330), tag=201),
    include(f"{ZONE}_full.ccbi", (0, 330), tag=202),
    size=(0, 0),
)


# ---- The machine

PHONE, TABLET = (100, 110, 760, 456), (225, 153, 790, 474)
DEPOTS = {"phone": ((1014, 86), 0.72), "tablet": ((99, 127), 0.74)}
SIGNS = {"phone": ((1014, 535), 0.5), "tablet": ((620, 678), 0.8)}
LOGO, HINTS = 120, (301, 302)


def front(device):
    (x, y), scale = SIGNS[device]
    hints = [sprite(f"{ZONE}/hint_{tag}.png", visible=False, tag=tag) for tag in HINTS] if device == "tablet" else []
    place, size = DEPOTS[device]
    return [
        include(f"{ZONE}_depot.ccbi", place, scale=size, tag=1),
        node(sprite(f"{ZONE}/title.png", tag=LOGO), *hints, at=(x, y), scale=scale, tag=0),
    ]


def display(device):
    """How many free spins are left, in the sign's place."""
    (x, y), _ = SIGNS[device]
    if device == "tablet":
        return page(
            plate((420, 46), (x, y)),
            label(None, 24, (x - 40, y), CREAM, tag=1),
            label(None, 26, (x + 160, y), "#ff7878", tag=2),
            size=(1024, 768),
        )
    return page(
        plate((246, 46), (x, y)),
        label(None, 17, (x - 22, y), CREAM, tag=1),
        label(None, 22, (x + 94, y), "#ff7878", tag=2),
    )


BAR = bar_with(sprite(f"{ZONE}/animation/win/01.png", (632, 42), visible=False, tag=150))


def cell_frame(frame):
    """Around a cell, which leaves a margin in 235 × 245."""
    return f'<g transform="translate(38 49) scale(0.95 1.14)">{win_frame(frame)}</g>'


def suspense(part):
    """Around a reel, which takes the middle: 349 × 669 for one of 158 × 474, drawn at half that size."""
    body = "".join(
        f'<path d="{star(87 + 52 * side, 50 + i * 29, 12 + 5 * math.sin(math.tau * (part + i / 5)), 4, 6)}"'
        ' fill="url(#gold)" stroke="#5d2a04" stroke-width="1.4"/>'
        for side in (-1, 1)
        for i in range(9)
    )
    return (
        '<filter id="heat"><feGaussianBlur stdDeviation="7"/></filter>'
        + '<rect x="45" y="42" width="84" height="246" rx="10" fill="none" stroke="#ffb21e" stroke-width="16"'
        f' filter="url(#heat)" opacity="{0.6 + 0.4 * math.sin(math.tau * part):.2f}"/>'
        + rounded(46, 44, 82, 242, 8, "none", "url(#gold)", 4)
        + body
    )


# ---- The bonus game: grandfather hangs over four rows of rocks


def boulder(broken=False):
    """118 × 92."""
    if broken:
        pieces = "".join(
            f'<path d="M{x},{y} l{w},-12 l16,14 l-10,16 l-{w},2 Z" fill="url(#stone)" stroke="#1c0c10"'
            ' stroke-width="3.6"/>'
            for x, y, w in ((4, 76, 18), (34, 82, 16), (62, 80, 20), (90, 72, 8))
        )
        return gradients(stone=("#e8c8a8", "#9c7058", "#543428")) + symbol(pieces)
    return (
        gradients(stone=("#f4dcc0", "#b08468", "#5c3c30"))
        + symbol(
            shape("M8,80 L4,50 L22,22 L52,8 L84,14 L108,38 L114,72 L98,86 H24 Z", "url(#stone)", "#1c0c10", 4.4)
            + curve("M22,22 L40,44 L4,50 M40,44 L76,40 L84,14 M76,40 L96,62 L114,72 M40,44 L36,86", "#3c2018", 3, 0.5)
            + shape(
                "M52,52 l14,-6 l8,10 l-12,10 Z M88,30 l8,2 l2,8 l-8,0 Z M20,60 l9,-4 l5,8 l-9,5 Z",
                "url(#gold)",
                "#5d2a04",
                2,
            )
        )
        + shine(44, 22, 10, 5)
    )


def found(name, seconds, gold=0.0, falls=False):
    """A rock breaks: what its timelines do with its parts."""
    return {
        "rock": {name: {"visible": [(0, True), (0.15, False)]}},
        "broken": {
            name: {
                "visible": [(0, False), (0.15, True)],
                "position": [(0, (0, 0)), (0.15, (0, 4)), (0.35, (0, -8), "sineIn")],
            }
        },
        "gold": {name: {"visible": [(0, gold > 0)], "scale": [(0, 0), (0.15, 0), (0.5, gold, "backOut 2")]}},
        "dust": {
            name: {"opacity": [(0, 0), (0.1, 220), (seconds, 0)], "scale": [(0, 0.4), (seconds, 1.5 if falls else 1.1)]}
        },
    }


FINDS = [
    found("Win Animation", 0.6, 0.5),
    found("Mega Win Animation", 0.9, 0.8),
    found("Game Over Game Animation", 1.2, falls=True),
    found("Game Over Animation", 0.7),
]


def doing(part):
    return {name: moves for one in FINDS for name, moves in one[part].items()}


ROCK = layout(
    "A rock with what it holds.",
    sprite("glow.png", opacity=0, during=doing("dust")),
    sprite(f"{ZONE}/nuggets.png", (0, 4), visible=False, during=doing("gold")),
    sprite(f"{ZONE}/rock_broken.png", visible=False, during=doing("broken")),
    menu(button(f"{ZONE}/rock", (0, 0), states=(), tag=1, during=doing("rock")), tag=1),
    label(" ", 38, (0, 6), CREAM, stroke=4, visible=False, tag=2),
    size=(0, 0),
    timelines=[
        timeline(name, 1.2)
        for name in ("Win Animation", "Mega Win Animation", "Game Over Game Animation", "Game Over Animation")
    ],
)


def bucket():
    """150 × 140, with grandfather in it."""
    return (
        gradients(tub=("#f0b87a", "#b06a2c", "#6a3410"))
        + at(75, 52, 0.86, grandfather())
        + symbol(
            shape("M14,84 H136 L124,134 H26 Z", "url(#tub)", DARK, 4.4)
            + rounded(8, 78, 134, 14, 6, "url(#gold)", DARK, 4)
            + curve("M46,92 L52,132 M75,92 V132 M104,92 L98,132", DARK, 3, 0.5)
        )
    )


def swinging_pick():
    """120 × 76: the hand at the right, the head at the left."""
    return gradients(wood=("#f0b87a", "#b06a2c", "#6a3410"), iron=("#ffffff", "#b0bed4", "#4c5a78")) + symbol(
        '<g transform="rotate(8 60 40)">'
        + rounded(14, 32, 102, 13, 6, "url(#wood)", "#34160a", 4)
        + shape("M30,2 Q2,14 2,40 Q2,62 20,74 Q14,56 16,40 Q18,20 30,2 Z", "url(#iron)", "#1c2438", 4)
        + circle(104, 39, 11, "#ffc7ae", "#7a3020", 3.6)
        + "</g>"
    )


MINER = layout(
    "Grandfather in his bucket, whose pick strikes the origin.",
    sprite(f"{ZONE}/rope.png", (78, 100), anchor=(0.5, 0)),
    sprite(
        f"{ZONE}/bucket.png",
        (78, 44),
        during={
            "Start Animation": {
                "rotation": [(0, 0), (0.35, 4), (0.5, -4), (0.75, 4), (0.9, -4), (1.15, 5), (1.35, -5), (1.7, 0)]
            },
            "Game Over Animation": {
                "rotation": [(0, 0)] + [(0.1 * i, 6 if i % 2 else -6) for i in range(1, 12)] + [(1.3, 0)]
            },
        },
    ),
    sprite(
        f"{ZONE}/pick.png",
        (76, 24),
        anchor=(0.88, 0.5),
        rotation=20,
        during={
            "Start Animation": {
                "rotation": [
                    (0, 20),
                    (0.35, 70),
                    (0.5, 0, "sineIn"),
                    (0.75, 70),
                    (0.9, 0, "sineIn"),
                    (1.15, 80),
                    (1.35, -6, "sineIn"),
                    (1.7, 20),
                ]
            },
            "Game Over Animation": {
                "rotation": [(0, 20), (1.2, 500)],
                "position": [(0, (76, 24)), (0.3, (40, 90), "sineOut"), (1.2, (-40, -500), "sineIn")],
            },
        },
    ),
    size=(150, 140),
    timelines=[timeline("Start Animation", 1.7), timeline("Game Over Animation", 1.3)],
)

BARROW = layout(
    "It fills when a row has brought something.",
    sprite(
        f"{ZONE}/nuggets.png",
        (0, 22),
        scale=0,
        during={
            "Animate Barrow": {"scale": [(0, 0), (1.6, 0), (2, 0.62, "backOut 2")]},
            "Full Barrow": {"scale": [(0, 0.62)]},
        },
    ),
    sprite(
        f"{ZONE}/barrow.png", during={"Animate Barrow": {"rotation": [(0, 0), (1.7, 0), (1.8, -7), (1.9, 7), (2, 0)]}}
    ),
    size=(0, 0),
    timelines=[timeline("Animate Barrow", 2), timeline("Full Barrow", 0.02)],
)


def barrow():
    """110 × 70."""
    return gradients(box=("#ffb46a", "#b8501c", "#641c08"), iron=("#ffffff", "#b0bed4", "#4c5a78")) + symbol(
        curve("M78,28 L106,14 M70,44 L96,62", "#34160a", 8)
        + curve("M78,28 L106,14 M70,44 L96,62", "#c07a3c", 4)
        + shape("M6,16 H88 L74,46 H26 Z", "url(#box)", DARK, 4.4)
        + circle(24, 52, 14, "url(#iron)", "#1c2438", 4)
        + circle(24, 52, 4, "#1c2438")
    )


def ledge():
    """620 × 16."""
    return gradients(beam=("#f0b87a", "#b06a2c", "#6a3410")) + symbol(rounded(3, 2, 614, 10, 4, "url(#beam)", DARK, 3))


WELCOME = page(
    plate((700, 380), MIDDLE),
    title("ZuveVuva_Bonus_WelcomeTitle", (568, 440), size=58, tag=10),
    label("ZuveVuva_Bonus_WelcomeDescripton", 26, (568, 335), width=600, tag=11),
    menu(
        Node(
            "SpriteMenuItem",
            label("ZuveVuva_Bonus_WelcomePlay", 26, (125, 30)),
            tag=5100,
            normal="plate.png",
            anchor=(0.5, 0.5),
            position=(568, 205),
            scale=1.15,
        ),
        tag=1,
    ),
)
ROCKS = page(
    *(
        node(
            sprite(f"{ZONE}/ledge.png", (300, 0), tag=1),
            *(include(f"{ZONE}_rock.ccbi", (x, 42), scale=0.9) for x in COLUMNS),
            at=(290, y),
            size=(600, 90),
            tag=100 + row,
        )
        for row, y in enumerate(ROWS)
    ),
    node(node(tag=1), *(include(f"{ZONE}_barrow.ccbi", (212, y + 34), scale=0.9) for y in ROWS), tag=30),
    node(
        plate((250, 58), (0, 0)),
        label("x0", 34, (44, 0), CREAM, tag=1),
        label("ZuveVuva_Bonus_WinText", 18, (-66, 0), GOLD, tag=2),
        at=(400, 42),
        tag=20,
    ),
    label("ZuveVuva_Bonus_TitleDescription", 24, (746, 42), CREAM, width=380, tag=10),
    include(f"{ZONE}_miner.ccbi", (500, 466), scale=0.9, tag=777),
)
BONUS = layout(
    "The shaft. Its pages are the rock, the welcome, the rows and the summary.",
    scene_page(f"{ZONE}_shaft.png"),
    WELCOME,
    ROCKS,
    SUMMARY,
)

SOUNDS = {
    "goodPick": "coins.wav",
    "megaWin": "Gift_Level_Up.wav",
    "hammerFail": "DB_stop_daily_bonus.wav",
    "pulley": "SB_startspin.wav",
    "pick_hammer": "slots_reel_stop.wav",
    "breakRock": "button_click.wav",
    "regularWin": "SB_collect.wav",
    "summaryPopup": "Gift_Level_Up.wav",
}
PAY_RULES = {"Icon6": "Baby", "Icon7": "Son", "Icon8": "Daugther", "Icon9": "Grandfather", "Icon10": "Grandmother"}
GAME = ClassicGame(
    "ZuveVuva",
    "Family Gold",
    COLORS,
    [grandmother, grandfather, daughter, son, baby],
    zone=ZONE,
    icon_size=(152, 152),
    cell=(150, 148),
    letters=5,
    lines="line/%02d.png",
    films={f"Icon{i}": (f"animation/Icon{i}/%02d.png", 1, 90) for i in range(6, 11)}
    | {
        "WildCard": ("animation/WildCard/%02d.png", 1, 90),
        "Bonus": ("animation/Bonus/%02d.png", 1, 45),
        "Scatter": ("animation/Scatter/%02d.png", 1, 50),
    },
    wild=cart,
    scatter=nuggets,
    bonus=crossed_picks,
    scene=mine,
    room={"phone": (1110, 640)},
    machine=Machine(box=PHONE, tablet=TABLET, front=front, display=display, bar=BAR, scene_scale=1.12),
    pictures=spread(
        f"{ZONE}/animation/frame/%02d.png",
        1,
        [number // 4 % 4 for number in range(90)],
        [(235, 245, lambda i=i: cell_frame(i)) for i in range(4)],
    )
    | repeated(
        f"{ZONE}/animation/goingCrazy/%02d.png", 1, 8, [(174, 334, lambda i=i: suspense(i / 4)) for i in range(4)]
    )
    | spread(
        f"{ZONE}/animation/win/%02d.png",
        1,
        [number // 4 % 4 for number in range(45)],
        [(230, 84, lambda i=i: win_light(i / 4)) for i in range(4)],
    )
    | {f"{ZONE}/goldRock/{i}.png": (43, 47, lambda i=i: small_nugget(i)) for i in (1, 2, 3)}
    | {f"zuvevuva_mega_win_gold_{i}.png": (86, 94, lambda i=i: nugget(i)) for i in (1, 2, 3)}
    | {
        f"{ZONE}/depot.png": (*DEPOT_SIZE, depot),
        f"{ZONE}/plate.png": (91, 78, lambda: gold_plate(True)),
        f"{ZONE}/plate_empty.png": (91, 78, lambda: gold_plate(False)),
        f"{ZONE}/plate_light.png": (91, 78, plate_light),
        f"{ZONE}/heap.png": (70, 56, heap),
        f"{ZONE}/hint_301.png": (560, 84, lambda: hint(nuggets(), "Ten nuggets bring free spins", COLORS[2], DARK)),
        f"{ZONE}/hint_302.png": (
            560,
            84,
            lambda: hint(crossed_picks(), "Three lamps lead to the shaft", COLORS[2], DARK),
        ),
        f"{ZONE}/rock.png": (118, 92, boulder),
        f"{ZONE}/rock_broken.png": (118, 92, lambda: boulder(True)),
        f"{ZONE}/nuggets.png": (130, 130, nuggets),
        f"{ZONE}/ledge.png": (620, 16, ledge),
        f"{ZONE}/barrow.png": (110, 70, barrow),
        f"{ZONE}/bucket.png": (150, 140, bucket),
        f"{ZONE}/pick.png": (120, 76, swinging_pick),
        f"{ZONE}/rope.png": (
            8,
            600,
            lambda: (
                '<path d="M4,0 V600" stroke="#2a1006" stroke-width="8"/><path d="M4,0 V600" stroke="#d8a868"'
                ' stroke-width="4" stroke-dasharray="9 3"/>'
            ),
        ),
    },
    backgrounds={"shaft": shaft},
    files={
        "depot.ccbi": DEPOT,
        "falling_gold.ccbi": FALLING,
        "message.ccbi": COLLECTED,
        "full.ccbi": FULL,
        "twinkle.ccbi": TWINKLE,
        "bonus.ccbi": BONUS,
        "rock.ccbi": ROCK,
        "miner.ccbi": MINER,
        "barrow.ccbi": BARROW,
    },
    weights={"WildCard": 3.3},
    texts={
        f"{ZONE}_confirmation_are_you_sure": "Leave your gold?",
        f"{ZONE}_confirmation_details": "There is gold in your depot. It stays there for you, until you come back.",
        f"{ZONE}_confirmation_yes": "Leave",
        f"{ZONE}_confirmation_no": "Stay",
        f"{ZONE}_scatterMessageCollectedFormat": "Gold in your depot: %d. Ten bring free spins!",
        f"{ZONE}_scatterMessageLeftFormat": "Only %d more for free spins!",
        "ZuveVuva_Bonus_WelcomeTitle": "Down the shaft!",
        "ZuveVuva_Bonus_WelcomeDescripton": (
            "Show grandfather a rock in each row. All that he finds is added up, until a rock is empty."
        ),
        "ZuveVuva_Bonus_WelcomePlay": "START",
        "ZuveVuva_Bonus_WinText": "FOUND",
        "ZuveVuva_Bonus_TitleDescription": "Touch a rock!",
        "ZuveVuva_Bonus_GameOver": "EMPTY",
        "ZuveVuva_Bonus_TotalWinFormat": "%s",
    },
    settings={
        "Game": {
            "SlotMachine": {
                "LogoHintContainer": {
                    "LogoContainerTag": LOGO,
                    "RoundsBeforeFirstHint": 4,
                    "RoundsHintStays": 2,
                    "RoundsBetweenHints": 4,
                    "RoundsBetweenCycles": 4,
                }
            },
            "RoundPreCompletionActions": ["CollectScatters"],
            "scatter animation duration": 1.6,
            "Audio": {
                "sound for icon win": f"{ZONE}_icon_%d.wav",
                "sound for wild card win": f"{ZONE}_wild.wav",
                "sound for clean gold depot": f"{ZONE}_clean.wav",
            },
        }
    },
    sounds={f"{ZONE}_bonus_{name}.wav": file for name, file in SOUNDS.items()}
    | {f"{ZONE}_icon_{i}.wav": "slots_win.wav" for i in range(6, 11)}
    | {f"{ZONE}_wild.wav": "DB_winning_line.wav", f"{ZONE}_clean.wav": "coins.wav"}
    | {f"{ZONE}_bonus_background.mp3": "Music/bonus_game.ogg"},
    server={
        "Symbols": called(PAY_RULES) | {"Scatter": {"Feature": "CollectedScatters"}},
        "Features": {"FreeRounds": None, "CollectedScatters": {"Needed": 10, "Rounds": 8}},
    },
    bonus_steps=levels([2, 3, 5, 10, 20], [5, 10, 15, 30], [10, 15, 25, 50], [10, 20, 30, 60]),
    plays={"all": {"speed": 30}},
    look={
        "HintsGoOn": True,
        "Margins": {"Below": 26, "Above": ByDevice(26, 128)},
        "Bonus": {"Seconds": 2},
        "Scatter": {"Seconds": 1.6},
        "Anticipation": {
            "SoundsAgain": True,
            "StoppingGap": 2,
            "Foreground": film(f"{ZONE}/animation/goingCrazy/%02d.png", speed=30, anchor=(0.53, 0.486)),
            "ForegroundScale": (349 / 158, 669 / 474),
        },
        "Lines": {"Seconds": 1.8, "SecondsTogether": 1},
        "Foreground": {
            "Film": film(f"{ZONE}/animation/frame/%02d.png", speed=30),
            "Size": (235, 245),
            "Anchor": (0.16, 0.18),
        },
        "WinPopups": {"Mega": 15, "Fade": 0},
        "WinPopupsEndSounds": True,
        "Tablet": {"WinField": 150, "WinFilm": film(f"{ZONE}/animation/win/%02d.png", speed=30)},
    },
    rules=(
        ("WildCard", "Stands for every symbol but the nuggets and the lamps on their signs."),
        (
            "Scatter",
            (
                "Each one fills a plate of your depot, and ten bring eight free spins. Every total bet has a depot of"
                " its own."
            ),
        ),
        ("Bonus", "Three lamps anywhere lead down the shaft, where grandfather breaks a rock in each row."),
    ),
)
