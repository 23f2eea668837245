"""Golden Dive: eight pearls bring free spins, and a diver swims along the chests on the sea bed to a sunken ship."""
import itertools

from bonus_stages import POPUP_SOUNDS
from classic_kit import ClassicGame, film, hint, spread
from control_bars import bar_with
from draw import ball, rounded, shape, star, symbol
from draw_bonus_shells import pearl, treasure_shell
from draw_zavevir import win_frame
from game_files import ByDevice, Machine, option
from layouts import (
    CREAM,
    GOLD,
    MIDDLE,
    SUMMARY,
    SUMMARY_TAGS,
    WELCOME,
    Node,
    fade,
    include,
    label,
    layout,
    node,
    page,
    plate,
    scene_page,
    sprite,
    timeline,
    title,
)
from motifs import around, circle, curve, ellipse, people, treasures
from motifs.east import goldfish
from motifs.people import person
from motifs.scenery import at_layout, underwater
from motifs.travel import ship, submarine
from sheets import alone, gradients

ZONE = "ruzeruzuza"
COLORS = "#a8f4ff", "#1878c0", "#04204c"
DEEP = "#04163c"


# ---- Symbols, each in a box of 130 × 130


def helmet(face=""):
    """Of brass, with a window."""
    bolts = "".join(circle(x, y, 3.6, "url(#gold)", "#5d2a04", 1.8) for x, y in around(65, 58, 44, 10))
    return gradients(brass=("#fff0a8", "#e8a02c", "#84480c"), glass=("#e8ffff", "#6cc8e8", "#1c5c9c")) + symbol(
        shape("M14,126 Q14,100 40,96 H90 Q116,100 116,126 Z", "url(#brass)", "#3a1a04", 4.4)
        + rounded(2, 44, 20, 32, 8, "url(#brass)", "#3a1a04", 4)
        + rounded(108, 44, 20, 32, 8, "url(#brass)", "#3a1a04", 4)
        + circle(65, 58, 54, "url(#brass)", "#3a1a04", 4.4)
        + bolts
        + circle(65, 58, 36, "url(#glass)", "#3a1a04", 4)
        + face
        + circle(65, 58, 36, "none", "#3a1a04", 5)
        + curve("M42,44 Q48,30 62,27", "#fff", 5, 0.85)
        + circle(40, 112, 4, "url(#gold)", "#5d2a04", 2)
        + circle(90, 112, 4, "url(#gold)", "#5d2a04", 2)
        + circle(65, 114, 4, "url(#gold)", "#5d2a04", 2)
    )


def diver():
    head = alone(
        person(
            lady=False,
            skin="tanned",
            hair="short",
            color="brown",
            eyes="#2a8ae0",
            wears=None,
            mouth="grin",
            brows="bold",
        )
    )
    return helmet(
        '<clipPath id="window"><circle cx="65" cy="58" r="35"/></clipPath>'
        + f'<g clip-path="url(#window)"><g transform="translate(22 10) scale(0.66)">{head}</g></g>'
    )


def trident():
    return symbol(
        '<g transform="rotate(28 65 65)">'
        + curve("M65,126 V30", "#5d2a04", 16)
        + curve("M65,126 V30", "#ffc81c", 9)
        + shape(
            (
                "M65,-4 L76,14 L71,14 V46 H86 Q94,44 94,34 V20 H88 L99,2 L110,20 H104 V36 Q104,58 84,58 H46 Q26,58"
                " 26,36 V20 H20 L31,2 L42,20 H36 V34 Q36,44 44,46 H59 V14 H54 Z"
            ),
            "url(#gold)",
            "#5d2a04",
            4,
        )
        + ball(65, 62, 9, "blue", "#0b3f9c")
        + "</g>"
    )


# ---- Pearls above the reels, and the shell that the last one opens

PEARLS, APART = 8, 60


def pearl_bar():
    """500 × 56."""
    width = PEARLS * APART + 20
    return gradients(bar=COLORS[::-1]) + symbol(
        rounded(3, 3, width - 6, 46, 23, "url(#bar)", "#5d2a04", 4)
        + rounded(7, 7, width - 14, 38, 19, "none", "url(#gold)", 3)
        + "".join(ellipse(10 + APART * (i + 0.5), 26, 17, 16, "#020c24", "#4a90c8", 2.4) for i in range(PEARLS))
    )


def pearls(place, scale):
    x, y = place
    start = -APART * (PEARLS - 1) / 2
    return [
        sprite(f"{ZONE}/pearl_bar.png", place, scale=scale),
        node(
            *(
                sprite(f"{ZONE}/common/pearl.png", (start + APART * i, 1), scale=0.62, visible=False)
                for i in range(PEARLS)
            ),
            at=place,
            scale=scale,
            tag=500,
        ),
    ]


SHELL = layout(
    "The shell that brings free spins.",
    sprite(
        "rays.png",
        scale=0.8,
        during={"Default Timeline": {"rotation": [(0, 0), (3.5, 90)], "opacity": [(0, 0), (2, 255)]}},
    ),
    sprite(
        f"{ZONE}/shell.png",
        during={
            "Default Timeline": {
                "rotation": [(0, -20), (0.9, 14, "sineInOut"), (1.8, -10, "sineInOut"), (2.5, 0, "sineInOut")]
            }
        },
    ),
    size=(0, 0),
    timelines=[timeline("Default Timeline", 3.5)],
)
MOTIVATION = layout(
    "Tells how many pearls are missing.",
    node(
        label(" ", 40, (0, 2), CREAM, stroke=3, tag=1),
        Node("Sprite", frame="plate.png", z=-1, tag=2, scale=(2, 1.3)),
        scale=0,
        tag=20,
        during={"Show scatter motivation": {"scale": [(0, 0), (0.25, 1, "backOut 2"), (1.5, 1), (1.75, 0, "sineIn")]}},
    ),
    size=(0, 0),
    timelines=[timeline("Show scatter motivation", 1.75)],
)
INTRO = layout(
    "The game's name when it opens.",
    node(
        sprite("rays.png", scale=2, opacity=180),
        sprite(f"{ZONE}/title.png", scale=1.5),
        scale=0,
        during={"Show Intro": {"scale": [(0, 0), (0.5, 1, "backOut 2"), (1.6, 1), (1.9, 0, "sineIn")]}},
    ),
    size=(0, 0),
    timelines=[timeline("Show Intro", 1.9)],
)


def turns(start, end, whole=14):
    return {
        "Default Timeline": {
            "opacity": (
                [(0, 255 * (start == 0))]
                + ([(start, 0), (start + 0.4, 255)] if start else [])
                + [(end, 255), (end + 0.4, 0)]
                + ([(whole - 0.4, 0), (whole, 255)] if start == 0 else [(whole, 0)])
            )
        }
    }


LOGO = layout(
    "The game's name takes turns with hints.",
    sprite(f"{ZONE}/title.png", during=turns(0, 5)),
    sprite(f"{ZONE}/hint_pearls.png", opacity=0, during=turns(5.4, 9)),
    sprite(f"{ZONE}/hint_bonus.png", opacity=0, during=turns(9.4, 13)),
    size=(0, 0),
    timelines=[timeline("Default Timeline", 14, next="Default Timeline")],
)


# ---- Water covers the screen on the way to the bonus game, and on the way back

HIGH = 900


def foam():
    """568 × 60, the upper edge of the water."""
    crest = " ".join(f"q14,-26 28,0 q{14 - i % 3 * 3},{-14 - i % 3 * 5} 28,0" for i in range(11))
    return (
        gradients(sea=("#b8f8ff", "#2c9cd8"))
        + f'<path d="M-12,34 {crest} V62 H-12 Z" fill="url(#sea)" stroke="#fff" stroke-width="4"/>'
    )


def bubbles():
    return [
        sprite(
            f"{ZONE}/bubble.png",
            (-700 + 1400 * (i * 0.618034 % 1), 60 + (2 * HIGH - 120) * (i * 0.754878 % 1)),
            scale=0.5 + i % 4 * 0.4,
            opacity=170,
        )
        for i in range(60)
    ]


CURTAIN = layout(
    "Water rises over everything, and leaves again.",
    node(
        Node("GradientLayer", position=(-1000, 0), size=(2000, 2 * HIGH), startColor="#2c9cd8", endColor="#04306c"),
        *bubbles(),
        *(sprite(f"{ZONE}/foam.png", (x, 2 * HIGH + 18), scale=(1, 1)) for x in (-852, -284, 284, 852)),
        *(sprite(f"{ZONE}/foam.png", (x, -18), scale=(1, -1)) for x in (-852, -284, 284, 852)),
        at=(0, -3.2 * HIGH),
        during={
            "Start transition": {"position": [(0, (0, -3.2 * HIGH)), (0.9, (0, -HIGH), "sineInOut")]},
            "End transition": {"position": [(0, (0, -HIGH)), (0.9, (0, 1.2 * HIGH), "sineInOut")]},
        },
    ),
    size=(0, 0),
    timelines=[timeline("Start transition", 0.9), timeline("End transition", 0.9)],
)


def bubble():
    return circle(20, 20, 17, "#e8ffff", "#fff", 2.6).replace("/>", ' fill-opacity="0.25"/>') + curve(
        "M10,16 Q12,9 19,8", "#fff", 3.4
    )


# ---- The machine

PHONE, TABLET = (168, 130, 800, 342), (112, 155, 800, 400)


def front(device):
    left, bottom, width, height = PHONE if device == "phone" else TABLET
    middle, top = (left + width / 2, bottom + height / 2), bottom + height + 26
    return [
        *pearls((middle[0], top + 24), 0.95),
        Node(
            "ColorLayer",
            position=(-600, -200),
            size=(2400, 1200),
            color=DEEP,
            opacity=0,
            visible=False,
            touch=False,
            tag=490,
        ),
        node(include(f"{ZONE}_shell.ccbi", (0, 0), tag=55), visible=False, tag=550),
        include(f"{ZONE}_motivation.ccbi", middle, tag=333),
        device == "tablet" and include(f"{ZONE}_logo.ccbi", (middle[0], top + 80), scale=0.72, tag=450),
        include(f"{ZONE}_intro.ccbi", middle, tag=366),
    ]


def curtain_page(device):
    width, height = (1136, 640) if device == "phone" else (1024, 768)
    return [page(include(f"{ZONE}_curtain.ccbi", (width / 2, height / 2), tag=400), size=(width, height))]


WIN_FIELD = layout(
    "Bubbles rise in the win field.",
    *(
        sprite(
            f"{ZONE}/bubble.png",
            (-90 + i * 18, -18),
            scale=0.3 + i % 3 * 0.14,
            opacity=0,
            during={
                "win field animation": {
                    "position": [
                        (0, (-90 + i * 18, -18)),
                        (i * 7 % 10 * 0.1 + 0.02, (-90 + i * 18, -18)),
                        (i * 7 % 10 * 0.1 + 0.9, (-84 + i * 18, 20)),
                    ],
                    "opacity": [(0, 0), (i * 7 % 10 * 0.1 + 0.02, 255), (i * 7 % 10 * 0.1 + 0.9, 0)],
                }
            },
        )
        for i in range(11)
    ),
    size=(0, 0),
    timelines=[timeline("win field animation", 1.9, next="win field animation")],
)
BAR = bar_with(include(f"{ZONE}_win_field.ccbi", (632, 42), visible=False, tag=150))


def suspense():
    """Over a reel of 160 × 400."""
    rise = [
        sprite(
            f"{ZONE}/bubble.png",
            (14 + i * 47 % 132, -20),
            scale=0.5 + i % 3 * 0.3,
            during={
                "default": {
                    "position": [
                        (0, (14 + i * 47 % 132, -20 + i * 53 % 420)),
                        (1, (18 + i * 47 % 126, 380 + i * 53 % 420)),
                    ]
                }
            },
        )
        for i in range(14)
    ]
    return layout(
        "A reel may bring the second helmet.",
        sprite("slots/suspense.png", (80, 200), during={"default": {"opacity": [(0, 255), (0.5, 150), (1, 255)]}}),
        *rise,
        size=(160, 400),
        timelines=[timeline("default", 1, next="default")],
    )


# ---- The bonus game: three rows of chests

PRIZES = [10, 15, 20, 25, 30, 40, 50, 60, 70, 80, 90, 100, 120, 150, 180, 200, 250, 300, 400, 500, 1000]
START = 208, 424
PLACES = (
    [(290 + 104 * i, 424) for i in range(7)]
    + [(930 - 105 * i, 326) for i in range(8)]
    + [(195 + 108 * i, 228) for i in range(5)]
    + [(830, 216)]
)


def treasure(is_open=False):
    """96 × 84."""
    chest = f'<g transform="translate(4 {14 if is_open else 8}) scale(0.66)">{alone(treasures.chest())}</g>'
    if not is_open:
        return chest
    return (
        circle(48, 34, 40, "url(#glow)")
        + gradients(wood=("#e09a54", "#a0561c", "#582a0a"))
        + symbol(
            shape("M8,44 Q8,6 30,4 H66 Q88,6 88,44 Z", "url(#wood)", "#2e1202", 3.6)
            + shape("M14,40 Q14,16 34,14 H62 Q82,16 82,40 Z", "#2e1202", "none", 0)
            + "".join(
                circle(x, y, 8, "url(#gold)", "#5d2a04", 2.4)
                for x, y in ((22, 42), (36, 36), (50, 34), (64, 37), (76, 43), (30, 46), (44, 44), (58, 45), (68, 47))
            )
            + rounded(8, 46, 80, 34, 5, "url(#wood)", "#2e1202", 3.6)
            + rounded(6, 43, 84, 8, 3, "url(#gold)", "#5d2a04", 2.6)
            + rounded(39, 46, 18, 20, 4, "url(#gold)", "#5d2a04", 2.6)
        )
    )


def chest_layout():
    is_open, is_closed = [(0, True)], [(0, False)]
    return layout(
        "A chest, and what it is worth.",
        sprite(
            f"{ZONE}/chest.png",
            (0, 0),
            during={"Open chest": {"visible": is_closed}, "Open chest (without animation)": {"visible": is_closed}},
        ),
        sprite(
            f"{ZONE}/chest_open.png",
            (0, 0),
            visible=False,
            during={
                "Open chest": {"visible": is_open, "scale": [(0, 0.8), (0.4, 1, "backOut 3")]},
                "Open chest (without animation)": {"visible": is_open},
            },
        ),
        node(label(" ", 23, (0, -42), CREAM, stroke=3, tag=3), tag=30),
        size=(0, 0),
        timelines=[
            timeline("Open chest", 0.6),
            timeline("Open chest (without animation)", 0.02),
            timeline("Close chest", 0.3),
        ],
    )


def wreck():
    """210 × 180."""
    return f'<g transform="translate(20 4) scale(1.34)"><g transform="rotate(-9 65 65)">{alone(ship())}</g></g>'


SHIP = layout(
    "The sunken ship.",
    sprite(
        "rays.png",
        opacity=0,
        during={"Open ship": {"opacity": [(0, 0), (0.3, 255), (3.4, 255), (4, 0)], "rotation": [(0, 0), (4, 120)]}},
    ),
    sprite(
        f"{ZONE}/ship.png",
        (0, 12),
        scale=0.72,
        during={
            "Open ship": {
                "rotation": [
                    (0, 0),
                    (0.4, -5, "sineInOut"),
                    (1.2, 5, "sineInOut"),
                    (2, -4, "sineInOut"),
                    (2.8, 3, "sineInOut"),
                    (3.6, 0, "sineInOut"),
                ]
            }
        },
    ),
    node(label(" ", 36, (0, -46), GOLD, stroke=4, tag=3), tag=30),
    size=(0, 0),
    timelines=[timeline("Open ship", 4)],
)


def swimmer(kick=0):
    """120 × 84, to the right."""

    def leg(turn):
        return (
            f'<g transform="rotate({turn} 46 46)">'
            + curve("M46,46 L22,48", "#0a2040", 15)
            + curve("M46,46 L22,48", "#2c6cb0", 8)
            + shape("M24,40 L2,34 L0,60 L24,56 Z", "url(#fin)", "#3a1a04", 3.4)
            + "</g>"
        )

    return (
        gradients(fin=("#fff0a0", "#f08a1c"), suit=("#6cb8f0", "#1c5ca4", "#0a2c64"))
        + symbol(
            leg(14 * kick)
            + leg(-14 * kick)
            + shape("M38,32 H74 Q84,36 84,48 Q80,60 70,60 H40 Q30,46 38,32 Z", "url(#suit)", "#0a1c40", 4)
            + rounded(38, 18, 34, 16, 7, "url(#gold)", "#5d2a04", 3.4)
            + curve("M66,52 L86,70 L102,66", "#0a2040", 13)
            + curve("M66,52 L86,70 L102,66", "#2c6cb0", 7)
        )
        + f'<g transform="translate(66 4) scale(0.42)">{alone(diver())}</g>'
    )


FEET = sprite(
    f"{ZONE}/diver.png",
    (0, 46),
    during={
        "Default Timeline": {
            "rotation": [(0, -4), (0.6, 4, "sineInOut"), (1.2, -4, "sineInOut")],
            "position": [(0, (0, 46)), (0.6, (0, 54), "sineInOut"), (1.2, (0, 46), "sineInOut")],
            "frame": [
                (0, f"{ZONE}/diver.png"),
                (0.3, f"{ZONE}/diver_2.png"),
                (0.6, f"{ZONE}/diver.png"),
                (0.9, f"{ZONE}/diver_2.png"),
            ],
        },
        "Dive and open chest": {
            "position": [(0, (0, 46)), (0.3, (0, 22), "sineInOut"), (0.8, (0, 46), "sineInOut")],
            "rotation": [(0, 0), (0.3, 30, "sineInOut"), (0.8, 0, "sineInOut")],
        },
    },
)
DIVER = layout(
    "The diver.",
    FEET,
    size=(0, 0),
    timelines=[
        timeline("Default Timeline", 1.2, next="Default Timeline"),
        timeline("Dive and open chest", 0.8, next="Default Timeline"),
    ],
)


def scroll(is_open=False):
    """170 × 130."""
    paper = gradients(paper=("#fffbe8", "#f0d8a0", "#c09050"))

    def roll(x):
        return rounded(x, 6, 26, 112, 12, "url(#paper)", "#4a2408", 4) + curve(f"M{x + 9},18 V106", "#a87838", 3, 0.6)

    if is_open:
        return paper + symbol(
            shape("M22,16 H148 V108 H22 Z", "url(#paper)", "#4a2408", 4)
            + curve("M40,34 H130 M40,92 H130", "#c09050", 3, 0.5)
            + roll(4)
            + roll(140)
        )
    return paper + symbol(
        rounded(10, 40, 150, 46, 16, "url(#paper)", "#4a2408", 4.4)
        + curve("M24,70 H146 M20,52 H150", "#a87838", 3, 0.5)
        + ellipse(152, 63, 9, 22, "#f0d8a0", "#4a2408", 4)
        + ellipse(152, 63, 4, 11, "#a87838", "#4a2408", 2)
        + rounded(72, 36, 22, 54, 5, "url(#red)", "#4a0008", 3.6)
        + circle(83, 63, 18, "url(#redBall)", "#4a0008", 3.6)
        + shape(star(83, 63, 11, 5), "#ffd0a0", "#7b0010", 1.4)
    )


def roll_layout():
    open_ = {"visible": [(0, False)]}
    return layout(
        "A scroll that tells how far the diver swims.",
        sprite("glow.png", scale=0, during={"Highlight Roll": {"scale": [(0, 0.5), (0.2, 2.2)]}}),
        sprite(
            f"{ZONE}/scroll.png",
            during={
                "Highlight Roll": {"scale": [(0, 1), (0.15, 1.15)]},
                "Open Roll": open_,
                "Close Roll": {"scale": [(0, 0.2, 1), (0.25, 1, 1)]},
            },
        ),
        sprite(
            f"{ZONE}/scroll_open.png",
            visible=False,
            during={"Open Roll": {"visible": [(0, True)], "scale": [(0, 0.3, 1), (0.3, 1, 1, "backOut 1.5")]}},
        ),
        node(at=(-80, -62), size=(160, 124), tag=20),
        node(
            node(
                label(" ", 54, (0, 2), "#a8321c", outline="#fff4d0", stroke=3, tag=1),
                label(f"{ZONE}_bonus_collect", 18, (0, 2), "#a8321c", outline="#fff4d0", visible=False, tag=2),
                tag=4,
            ),
            scale=0,
            tag=40,
            during={"Open Roll": {"scale": [(0, 0), (0.15, 0), (0.4, 1, "backOut 2")]}},
        ),
        size=(0, 0),
        timelines=[
            timeline("Default Timeline", 0.05),
            timeline("Highlight Roll", 0.2),
            timeline("Open Roll", 0.4),
            timeline("Close Roll", 0.25),
        ],
    )


ARROW = layout(
    "Points at a scroll.",
    sprite(
        f"{ZONE}/arrow.png",
        during={
            "Default Timeline": {
                "position": [(0, (0, 0)), (0.4, (0, -10), "sineInOut"), (0.8, (0, 0), "sineInOut")],
                "opacity": [(0, 255)],
            },
            "Arrow Fade Out": fade(255, 0, 0.2),
        },
    ),
    size=(0, 0),
    timelines=[timeline("Default Timeline", 0.8, next="Default Timeline"), timeline("Arrow Fade Out", 0.2)],
)
BIG_WIN = layout(
    "The ship is reached.",
    title(
        "The ship is yours!",
        (0, 0),
        size=84,
        stroke=6,
        scale=0,
        during={
            "Big Bonus Win Label Animation": {"scale": [(0, 0), (0.5, 1, "backOut 2"), (2.6, 1), (3, 0, "sineIn")]}
        },
    ),
    size=(0, 0),
    timelines=[timeline("Big Bonus Win Label Animation", 3)],
)


def arrow():
    return symbol(shape("M14,4 H34 V26 H46 L24,52 L2,26 H14 Z", "url(#gold)", "#5d2a04", 3.6))


def sea_bed():
    """The way that the diver takes."""
    way = " ".join(("M" if i == 0 else "L") + f"{x},{640 - y + 26}" for i, (x, y) in enumerate([START, *PLACES]))
    return underwater() + at_layout(
        f'<path d="{way}" fill="none" stroke="#fff8d0" stroke-width="7" stroke-dasharray="2 16" stroke-linecap="round"'
        ' stroke-linejoin="round" opacity="0.8"/>'
    )


ROLLS = (400, 584, 768)
SEA = page(
    node(
        *(
            include(f"{ZONE}_{'ship' if i == len(PLACES) - 1 else 'chest'}.ccbi", place)
            for i, place in reversed(list(enumerate(PLACES)))
        ),
        name="ChestsContainerNode_TagPath",
    ),
    node(include(f"{ZONE}_diver.ccbi", (0, 0), name="DiverCCB_TagPath"), at=START),
    node(*(include(f"{ZONE}_arrow.ccbi", (x, 146)) for x in ROLLS), name="ArrowsContainerNode_TagPath"),
    node(*(include(f"{ZONE}_roll.ccbi", (x, 70)) for x in ROLLS), name="RollsContainerNode_TagPath"),
    plate((170, 84), (226, 72)),
    label(f"{ZONE}_bonus_total", 18, (226, 94), GOLD),
    node(label("0", 36, (0, 0), CREAM, name="TotalWinLabel_TagPath"), at=(226, 60)),
    include(f"{ZONE}_big_win.ccbi", (568, 372), name="BigBonusWinLabelCCB_TagPath"),
    node(at=(568, 330), name="ShipRewardLabelEndPositionNode_TagPath"),
    include(f"{ZONE}_curtain.ccbi", MIDDLE, name="TransitionCCB_TagPath"),
)
NODES = (
    "ChestsContainerNode",
    "DiverCCB",
    "ArrowsContainerNode",
    "RollsContainerNode",
    "TotalWinLabel",
    "BigBonusWinLabelCCB",
    "ShipRewardLabelEndPositionNode",
    "TransitionCCB",
)
BONUS = layout(
    "The sea bed. Its pages are the water, the welcome, the chests and the summary.",
    scene_page(f"{ZONE}_bed.png"),
    WELCOME,
    SEA,
    SUMMARY,
)


def steps():
    """First the way, then the scrolls: each has something for all three of them, and from the second one on one ends
    the dive."""
    number = itertools.count(1)

    def one(kind, value, weight=1):
        return option(next(number), kind, value, weight)

    dives = [[one("Skip", 3, 1), one("Skip", 2, 2), one("Skip", 4, 1)]] + [
        [one("Skip", far, 2), one("Skip", near, 3), one("Collect", 0, end)]
        for far, near, end in ((4, 2, 1), (3, 1, 1), (4, 3, 1), (3, 2, 2), (4, 2, 2), (4, 3, 2))
    ]
    return [{"Decision": "Path", "Options": [one("Multiplier", prize) for prize in PRIZES]}] + [
        {"Decision": "Jump", "Options": options} for options in dives
    ]


EFFECTS = {
    "bonus_Transition": "SB_enter.wav",
    "bonus_win_GameOver": "DB_stop_daily_bonus.wav",
    "game_iconWin_Bonus": "button_click.wav",
    "bonus_Diving": "SB_startspin.wav",
    "bonus_win_Treasure": "coins.wav",
    "bonus_win_Mega": "Gift_Level_Up.wav",
}
GAME = ClassicGame(
    "RuzeruZuza",
    "Golden Dive",
    COLORS,
    [diver, people.mermaid, treasures.chest, submarine, goldfish],
    zone=ZONE,
    icon_size=(126, 126),
    cell=(126, 120),
    lines="line/%02d.png",
    films={f"Icon{i}": (f"animation/Icon{i}/%02d.png", 1, 70) for i in range(1, 10)}
    | {
        "WildCard": ("animation/WildCard/%02d.png", 1, 70),
        "Bonus": ("animation/Bonus/%02d.png", 1, 50),
        "Scatter": ("animation/Scatter/%02d.png", 1, 60),
    },
    wild=trident,
    scatter=treasure_shell,
    bonus=helmet,
    scene=underwater,
    icon=diver,
    machine=Machine(box=PHONE, tablet=TABLET, front=front, pages=curtain_page, bar=BAR, icon_size=(124, 118)),
    pictures=spread(
        f"{ZONE}/animation/frame/%02d.png",
        1,
        [number // 2 % 4 for number in range(60)],
        [(160, 133, lambda i=i: win_frame(i)) for i in range(4)],
    )
    | {
        f"{ZONE}/common/pearl.png": (60, 60, pearl),
        f"{ZONE}/pearl_bar.png": (PEARLS * APART + 20, 56, pearl_bar),
        f"{ZONE}/shell.png": (130, 130, treasure_shell),
        f"{ZONE}/foam.png": (568, 60, foam),
        f"{ZONE}/bubble.png": (40, 40, bubble),
        f"{ZONE}/hint_pearls.png": (
            560,
            84,
            lambda: hint(treasure_shell(), "Eight pearls bring free spins", COLORS[2], DEEP),
        ),
        f"{ZONE}/hint_bonus.png": (560, 84, lambda: hint(helmet(), "Two helmets: dive for gold!", COLORS[2], DEEP)),
        f"{ZONE}/chest.png": (96, 84, treasure),
        f"{ZONE}/chest_open.png": (96, 84, lambda: treasure(True)),
        f"{ZONE}/ship.png": (210, 180, wreck),
        f"{ZONE}/diver.png": (124, 84, lambda: swimmer(1)),
        f"{ZONE}/diver_2.png": (124, 84, lambda: swimmer(-1)),
        f"{ZONE}/scroll.png": (170, 130, scroll),
        f"{ZONE}/scroll_open.png": (170, 130, lambda: scroll(True)),
        f"{ZONE}/arrow.png": (48, 58, arrow),
    },
    backgrounds={"bed": sea_bed},
    files={
        "shell.ccbi": SHELL,
        "motivation.ccbi": MOTIVATION,
        "intro.ccbi": INTRO,
        "logo.ccbi": LOGO,
        "curtain.ccbi": CURTAIN,
        "win_field.ccbi": WIN_FIELD,
        "suspense.ccbi": suspense(),
        "bonus.ccbi": BONUS,
        "chest.ccbi": chest_layout(),
        "ship.ccbi": SHIP,
        "diver.ccbi": DIVER,
        "roll.ccbi": roll_layout(),
        "arrow.ccbi": ARROW,
        "big_win.ccbi": BIG_WIN,
    },
    texts={
        f"{ZONE}_confirmation_AreYouSure": "Leave your pearls?",
        f"{ZONE}_confirmation_Details": "You have collected pearls. They wait for you here, until you come back.",
        f"{ZONE}_confirmation_Yes": "Leave",
        f"{ZONE}_confirmation_No": "Stay",
        f"{ZONE}_game_scatter_motivation_AmountForWin": "Only %d more for free spins!",
        f"{ZONE}_game_scatter_motivation_KeepCollecting": "Keep collecting pearls!",
        f"{ZONE}_game_scatter_motivation_AmountToWin": "%d more pearls bring free spins",
        f"{ZONE}_game_scatter_retriggerFormat": "%d more free spins!",
        f"{ZONE}_bonus_total": "TREASURE",
        f"{ZONE}_bonus_collect": "SURFACE!",
        "pick_bonus_title": "Dive for gold!",
        "pick_bonus_rules": (
            "Scrolls tell how many chests the diver swims on. The one that he opens last is yours, and at the end of"
            " the way lies a ship full of gold."
        ),
    },
    settings={
        "Game": {
            "RoundPreCompletionActions": ["CollectScatters"],
            "SlotMachine": {"WinFieldUpdateCCBTagPath": "150", "WinFieldUpdateCCBTimeline": "win field animation"},
            "Animations": {"going crazy": {"InterfaceFileName": f"{ZONE}_suspense.ccbi", "InterfaceType": "ccb"}},
            "Audio": {
                "sound for icon win": f"{ZONE}_sfx_game_iconWin_%s.wav",
                "sound for 2 ways win": f"{ZONE}_2ways.wav",
                "sound for scatter round win animation": "Gift_Free_Rounds.wav",
            },
        },
        "Bonus": {
            "WelcomePage": {"startButtonTagPath": WELCOME.path("start")},
            "GameplayPage": {f"{name}_TagPath": SEA.path(f"{name}_TagPath") for name in NODES},
            "GameplayConstants": {
                "rollAnimationDuration": 0.7,
                "diverMovementSpeed": 240,
                "proceedToNextBonusStepDelay": 1.6,
                "totalWinLabelZoomInOutDuration": 0.4,
                "totalWinLabelIncreaseDuration": 0.8,
                "ShipRewardLabelAnimation": {
                    "moveUpDuration": 0.4,
                    "moveToCenterDuration": 0.6,
                    "scaleDuration": 0.25,
                    "scaleMultiplier_1": 2.4,
                    "scaleMultiplier_2": 2.9,
                    "scaleInOutTimes": 3,
                },
            },
            "CongratulationPage": SUMMARY_TAGS,
            "Audio": POPUP_SOUNDS,
        },
    },
    sounds={f"{ZONE}_sfx_{name}.wav": file for name, file in EFFECTS.items()}
    | {f"{ZONE}_sfx_game_iconWin_Icon{i}.wav": "slots_win.wav" for i in range(1, 10)}
    | {f"{ZONE}_2ways.wav": "DB_winning_line.wav"},
    weights={"WildCard": 0.5, "Scatter": 0.8, "Bonus": 2.2},
    server={
        "BothWays": True,
        "Symbols": {"Bonus": {"Reels": [0, 4]}, "Scatter": {"Feature": "CollectedScatters"}},
        "Features": {"FreeRounds": None, "Bonus": {"Symbols": 2}, "CollectedScatters": {"Needed": PEARLS, "Rounds": 8}},
    },
    bonus_steps=steps(),
    symbol_size=(124, 118),
    plays={"all": {"speed": 30}} | dict.fromkeys(("Bonus", "Scatter"), {"repeats": False}),
    high_rules=[],
    look={
        "Margins": {"Below": 28, "Above": ByDevice(78, 136)},
        "Bonus": {"Seconds": 2, "Reels": [0, 4]},
        "Scatter": {"Seconds": 2},
        "Anticipation": {"StoppingGap": 2, "SoundsAgain": True},
        "Lines": {"Seconds": 1.8, "SecondsTogether": 1, "HideSymbolsBelow": True},
        "Foreground": {"Film": film(f"{ZONE}/animation/frame/%02d.png", speed=15)},
        "WinValue": {
            "FontName": "AG_Cooper.ttf",
            "FontSize": 40,
            "Color": "FFFF00",
            "StrokeColor": "503102",
            "StrokeSize": 2,
            "Pulses": False,
        },
        "WinPopups": {"Mega": 15, "Fade": 0},
        "WinPopupsEndSounds": True,
    },
    rules=(
        (
            "WildCard",
            "Stands for every symbol but the pearls and the helmets on their signs. All lines pay from both sides.",
        ),
        (
            "Scatter",
            "Each one brings a pearl, and eight pearls bring eight free spins. Every total bet has its own pearls.",
        ),
        (
            "Bonus",
            (
                "One on the first and one on the last reel: the diver swims to a sunken ship, and you keep the last"
                " chest that he opens."
            ),
        ),
    ),
)
