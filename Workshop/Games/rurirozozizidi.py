"""Eternal Nile: signs of infinity fill a bar that turns over, and a frog shoots marbles before a temple."""
import math

from classic_kit import ClassicGame, film, repeated
from control_bars import AUTOPLAY, AUTOPLAY_PANEL, bar_with, opening_bar
from draw import at, ball, rounded, shape, star, symbol
from game_files import ByDevice, Machine, picks
from layouts import (
    CREAM,
    GOLD,
    SUMMARY,
    WELCOME,
    Node,
    include,
    label,
    layout,
    node,
    page,
    plate,
    scene_page,
    sprite,
    timeline,
)
from motifs import animals, around, circle, curve, ellipse, emblems, people, scenery
from sheets import alone, gradients
from sticky_reels import glow

ZONE, BONUS = "rurirozozizidi", "rurirozozizidiBonus"
COLORS = "#ffe9a0", "#1c8ca8", "#04304c"
INK = "#3a1a04"


# ---- Symbols


def nemes(stripes):
    """The striped cloth of a king, behind a head."""
    cloth = "M65,2 Q104,4 112,44 L124,112 Q108,122 94,116 L90,70 H40 L36,116 Q22,122 6,112 L18,44 Q26,4 65,2 Z"
    lines = "".join(
        curve(
            (
                f"M{18 - i * 2.4},{48 + i * 13} L{40 - i * 0.7},{50 + i * 13}"
                f" M{112 + i * 2.4},{48 + i * 13} L{90 + i * 0.7},{50 + i * 13}"
            ),
            stripes,
            6,
        )
        for i in range(5)
    )
    return gradients(cloth1=("#fff0a0", "#ffc82c", "#c07c0c")) + shape(cloth, "url(#cloth1)", INK, 4.4) + lines


def band(color, snake=True):
    """Over the forehead."""
    return (
        shape("M28,50 Q30,18 65,16 Q100,18 102,50 Q65,34 28,50 Z", "url(#gold)", INK, 4)
        + curve("M42,24 L38,42 M54,19 L52,37 M76,19 L78,37 M88,24 L92,42", color, 6)
        + (
            shape("M60,34 Q54,18 62,6 Q65,-2 70,6 Q78,16 70,34 Z", "url(#greenBall)", INK, 3)
            + circle(66, 10, 2.4, "#e0141c")
            if snake
            else ""
        )
    )


def golden_king():
    return people.person(
        lady=False,
        skin="tanned",
        hair="bald",
        color="black",
        eyes="#1c6cc8",
        wears="tunic",
        cloth=("#8ce8ff", "#1c8cd8", "#04387c"),
        edge="#04204c",
        necklace="blue",
        behind=nemes("#1c5cb8"),
        before=band("#1c5cb8"),
        beard="goatee",
        mouth="smirk",
        brows="bold",
        size=0.94,
    )


def pharaoh():
    return people.person(
        lady=False,
        skin="brown",
        hair="bald",
        color="black",
        eyes="#2c9c4a",
        wears="tunic",
        cloth=("#ffb08a", "#d83c2c", "#70080c"),
        edge="#3c0408",
        necklace="redBall",
        behind=nemes("#c8241c"),
        before=band("#c8241c"),
        mouth="grin",
        brows="raised",
        size=0.94,
    )


def jackal(color=("#6c6490", "#2c2444", "#0c0818")):
    """With the ears of a god."""
    ear = shape("M34,58 L22,2 Q46,14 54,46 Z", "url(#fur)", "#05020c", 4.4) + shape(
        "M36,48 L30,16 Q42,26 47,44 Z", "#e07a9c", "none", 0
    )
    return (
        gradients(fur=color)
        + nemes("#1c8c7c")
        + symbol(
            ear
            + f'<g transform="translate(130 0) scale(-1 1)">{ear}</g>'
            + shape(
                "M65,32 Q100,34 98,62 Q96,78 82,86 Q80,112 65,118 Q50,112 48,86 Q34,78 32,62 Q30,34 65,32 Z",
                "url(#fur)",
                "#05020c",
                4.6,
            )
            + "".join(
                shape(
                    (
                        f"M{65 + side * 12},62 Q{65 + side * 22},52 {65 + side * 33},58 Q{65 + side * 22},70"
                        f" {65 + side * 12},62 Z"
                    ),
                    "#ffe27a",
                    "#05020c",
                    3,
                )
                + circle(65 + side * 22, 61, 4.4, "#12062e")
                + curve(f"M{65 + side * 33},58 L{65 + side * 42},54", "#ffd84a", 3.4)
                for side in (-1, 1)
            )
            + ellipse(65, 104, 9, 6.5, "#05020c")
            + ellipse(63, 102, 3, 2, "#fff")
            + curve("M65,110 V114 M50,90 Q56,98 52,104 M80,90 Q74,98 78,104", "#9c94c0", 2.6, 0.7)
            + curve("M56,46 Q65,40 74,46", "#9c94c0", 4, 0.7)
        )
    )


def priest():
    return people.person(
        lady=False,
        skin="tanned",
        hair="bald",
        color="black",
        eyes="#6c3cb0",
        wears="cloak",
        cloth=("#d0a8ff", "#7c3cc8", "#2c0c64"),
        edge="#1c0440",
        necklace="greenBall",
        earrings="gold",
        face="long",
        brows="stern",
        mouth="smirk",
        lids="sly",
        turn=-0.5,
        before=curve("M34,40 Q65,22 96,40", INK, 12)
        + curve("M34,40 Q65,22 96,40", "#ffd84a", 6)
        + ball(65, 30, 7, "greenBall", "#0a4d0c"),
    )


def eye_of_horus():
    return symbol(
        curve("M12,50 Q60,10 118,44", INK, 20)
        + curve("M12,50 Q60,10 118,44", "#1c8ca8", 11)
        + shape("M10,70 Q50,30 116,66 Q70,96 10,70 Z", "#fffdf0", INK, 6)
        + circle(64, 66, 18, "url(#blue)", INK, 5)
        + circle(64, 66, 8, "#12062e")
        + circle(58, 59, 4.6, "#fff")
        + curve("M52,88 Q54,112 38,124 M74,88 Q92,120 112,112 Q120,100 108,98 Q100,100 104,106", INK, 15)
        + curve("M52,88 Q54,112 38,124 M74,88 Q92,120 112,112 Q120,100 108,98 Q100,100 104,106", "#ffc82c", 7.4)
    )


def sun_disc():
    wing = "".join(
        shape(
            (
                f"M58,{66 + i * 9} Q30,{44 + i * 16} {2 + i * 10},{50 + i * 17} Q{20 + i * 9},{76 + i * 12}"
                f" 58,{78 + i * 9} Z"
            ),
            ("url(#blue)", "url(#gold)", "url(#greenBall)")[i],
            INK,
            3.6,
        )
        for i in (2, 1, 0)
    )
    return symbol(
        wing
        + f'<g transform="translate(130 0) scale(-1 1)">{wing}</g>'
        + circle(65, 62, 32, "url(#gold)", INK, 5)
        + circle(65, 62, 23, "url(#redBall)", INK, 4)
        + ellipse(56, 52, 8, 5, "#fff", opacity=0.7)
    )


LOOP = "M65,65 C48,38 14,34 14,65 C14,96 48,92 65,65 C82,38 116,34 116,65 C116,96 82,92 65,65 Z"


def infinity():
    """Of gold, with two stones."""
    return symbol(
        curve(LOOP, INK, 27)
        + curve(LOOP, "#e08c14", 19)
        + curve(LOOP, "#ffd84a", 12)
        + curve(LOOP, "#fff8d0", 3.4)
        + ball(65, 65, 9, "blue", "#0b3f9c")
    )


def cartouche():
    signs = (
        curve("M42,46 q8,-9 16,0 t16,0 t16,0", "#04304c", 6)
        + circle(48, 70, 8, "none", "#04304c", 5)
        + shape("M66,82 L76,60 L88,82 Z", "#04304c", "none", 0)
        + curve("M44,94 H88", "#04304c", 6)
    )
    return gradients(stone=("#a8f4e8", "#2cb0a8", "#086068")) + symbol(
        rounded(10, 10, 110, 110, 16, "url(#gold)", INK, 5)
        + rounded(24, 24, 82, 82, 9, "url(#stone)", INK, 4)
        + signs
        + "".join(circle(x, y, 4, "url(#redBall)", INK, 2) for x in (17, 113) for y in (17, 113))
    )


def ankh():
    path = "M65,64 C36,44 40,8 65,8 C90,8 94,44 65,64 Z M65,64 V122 M28,72 H102"
    return symbol(
        curve(path, INK, 25)
        + curve(path, "#e08c14", 17)
        + curve(path, "#ffd84a", 11)
        + curve(path, "#fff8d0", 3)
        + ball(65, 71, 9, "redBall", "#5c000c")
    )


# ---- The banks of the Nile


def statue():
    """An obelisk with signs, 120 × 430."""
    signs = "".join(
        at(60, 96 + i * 72, 0.36, draw()) for i, draw in enumerate((eye_of_horus, ankh, infinity, sun_disc))
    )
    return (
        gradients(stone=("#fff0b8", "#e0a850", "#8c5818"))
        + shape("M38,54 L60,8 L82,54 Z", "url(#gold)", INK, 4.4)
        + shape("M38,54 H82 L94,376 H26 Z", "url(#stone)", INK, 5)
        + shape("M70,56 H82 L94,376 H76 Z", "#7c4410", "none", 0, opacity=0.3)
        + alone(signs)
        + rounded(10, 376, 100, 24, 5, "url(#stone)", INK, 4.4)
        + rounded(2, 398, 116, 28, 5, "url(#stone)", INK, 4.4)
    )


def nile(game=None):
    return scenery.desert() + alone(
        gradients(water=("#8cf0ff", "#1c94c8", "#08507c"))
        + '<path d="M0,560 Q280,532 568,556 T1136,548 V640 H0 Z" fill="url(#water)"/>'
        + "".join(
            curve(f"M{x},{y} q24,-9 48,0 t48,0", "#fff", 4, 0.5)
            for x, y in ((60, 588), (300, 606), (560, 584), (760, 614), (960, 590))
        )
    )


# ---- Beside the reels: the spins that are left, and the bar of infinity

SLOT, SLOTS = 62, 5


def bar_picture():
    """126 × 334."""
    return gradients(stone=("#0c5c78", "#042c48")) + symbol(
        rounded(4, 4, 118, 324, 20, "url(#gold)", INK, 5)
        + rounded(12, 12, 102, 308, 14, "url(#stone)", INK, 4)
        + "".join(rounded(20, 15 + i * (SLOT - 1), 86, 56, 10, "#021c30", "#3ca8c8", 2.4) for i in range(SLOTS))
    )


def slot(is_lit):
    """86 × 56; dark ones are carved."""
    return (
        ellipse(43, 28, 43, 28, "url(#glow)") if is_lit else ""
    ) + f'<g opacity="{1 if is_lit else 0.22}">{at(43, 28, 0.56, infinity())}</g>'


def bar_at(place):
    heights = [124 - i * (SLOT - 1) for i in range(SLOTS)]
    return node(
        sprite(f"{ZONE}/bar.png"),
        *(
            sprite(f"{ZONE}/slot_{look}.png", (0, y), visible=look == "dark", tag=first + i + 1)
            for look, first in (("dark", 20), ("lit", 30))
            for i, y in enumerate(heights)
        ),
        node(at=(0, 0), tag=10),
        at=place,
        tag=40,
    )


def display(device):
    """At the right: the tournaments' bar may cover the left."""
    size, x, y, middle = (
        ((1136, 640), 1059, 336, (567, 334)) if device == "phone" else ((1024, 768), 960, 376, (511, 376))
    )

    def words(tag):
        return label("+2 ROUNDS", 64, middle, GOLD, stroke=5, visible=False, tag=tag)

    return page(
        sprite(f"{ZONE}/sign.png", (x, y + 164)),
        label("SPINS", 24, (x, y + 196), CREAM),
        label("0", 46, (x - 18, y + 152), GOLD, stroke=4, tag=3),
        label(None, 24, (x + 34, y + 148), "#ff9a8a", tag=2),
        bar_at((x, y - 64)),
        node(at=(x - 18, y + 152), tag=43),
        words(41),
        words(42),
        size=size,
    )


def sign():
    """126 × 116."""
    return gradients(stone=("#0c5c78", "#042c48")) + symbol(
        rounded(4, 4, 118, 106, 20, "url(#gold)", INK, 5) + rounded(12, 12, 102, 90, 14, "url(#stone)", INK, 4)
    )


def front(device):
    left, right, y, win = (76, 1059, 322, (632, 42)) if device == "phone" else (63, 960, 366, (568, 50))
    return [
        sprite(f"{ZONE}/statue.png", (left, y)),
        sprite(f"{ZONE}/statue.png", (right, y), scale=(-1, 1), tag=92),
        sprite(f"{ZONE}/goldFluid/0001.png", win, visible=False, tag=2527),
        sprite(f"{ZONE}/money/0001.png", win, visible=False, tag=2526),
    ]


def fluid(step):
    """Gold that runs through the win field, 240 × 60."""
    level = 60 - 40 * math.sin(math.pi * step / 9)
    wave = " ".join(f"L{x},{level + 5 * math.sin(x / 17 + step * 1.3):.1f}" for x in range(0, 241, 12))
    return (
        '<clipPath id="field"><rect width="240" height="60" rx="24"/></clipPath><g clip-path="url(#field)"'
        f' opacity="0.85"><path d="M0,62 {wave} V62 Z" fill="url(#gold)" stroke="#fff6c0" stroke-width="3"/></g>'
    )


def money(step):
    """Coins that fall into it, 240 × 110."""
    return "".join(
        ellipse(16 + i * 53 % 210, y, 12, 9, "url(#gold)", INK, 2.6)
        for i in range(16)
        if 6 < (y := (i * 31 + step * 22) % 150 - 20) < 100
    )


def cell_frame(number):
    """By the symbol that wins, 183 × 176 around a cell of 166 × 153."""
    color = ("#ffd84a", "#ff5c3c", "#a86cf0", "#ff7ac8", "#4ce08c", "#5cc8ff")[number]
    return (
        '<filter id="soft"><feGaussianBlur stdDeviation="4"/></filter>'
        + f'<rect x="14" y="14" width="155" height="148" rx="16" fill="none" stroke="{color}" stroke-width="13"'
        ' filter="url(#soft)"/>'
        + rounded(14, 14, 155, 148, 16, "none", INK, 11)
        + rounded(14, 14, 155, 148, 16, "none", color, 6.5)
        + "".join(circle(x, y, 8, "url(#gold)", INK, 3) for x in (14, 169) for y in (14, 162))
    )


def flying(step):
    return (
        ellipse(76, 106, 70, 62, "url(#glow)")
        + f'<g transform="rotate({step * 24 - 24} 76 106)">{at(76, 106, 1, infinity())}</g>'
    )


# ---- The bonus game

LEFT_TRACK = [
    (500, 740),
    (490, 610),
    (340, 535),
    (205, 440),
    (165, 318),
    (205, 195),
    (340, 112),
    (480, 98),
    (520, 160),
    (430, 205),
    (325, 250),
    (305, 340),
    (370, 425),
    (440, 450),
]
RIGHT_TRACK = [(1136 - x, y) for x, y in LEFT_TRACK if (x, y) not in ((480, 98), (430, 205))]
FROG = 568, 320
MARBLES = (
    ("#ffb0a0", "#e8202c", "#780010"),
    ("#b0e8ff", "#2080e8", "#082c80"),
    ("#d0ffa0", "#3cb82c", "#0c5010"),
    ("#fff4a0", "#f8b81c", "#945404"),
    ("#ffffff", "#d8d0f0", "#6c5c9c"),
    ("#f0c0ff", "#a040e0", "#400878"),
)


def marble(number, is_lit=False):
    """Its radius is 0.36 of the picture, 84 × 84."""
    color = MARBLES[number - 1]
    sign = (
        f'<path d="{star(42, 42, 15, 6)}"',
        '<path d="M42,27 L56,42 L42,57 L28,42 Z"',
        '<path d="M42,26 L57,54 H27 Z"',
        '<path d="M29,29 H55 V55 H29 Z"',
        '<path d="M42,26 V58 M26,42 H58"',
        '<path d="M28,42 Q42,24 56,42 Q42,60 28,42 Z"',
    )[number - 1]
    return (
        gradients(**{f"marble{number}": color})
        + (circle(42, 42, 42, "url(#glow)") + circle(42, 42, 33, "#fff") if is_lit else "")
        + circle(42, 42, 29, f"url(#marble{number})", "#fff" if is_lit else INK, 3)
        + f'{sign} fill="{color[0]}" stroke="{color[2]}" stroke-width="2.4" stroke-linejoin="round" opacity="0.85"/>'
        + ellipse(33, 27, 10, 6, "#fff", opacity=0.8, turn=-30)
    )


def explosion(step):
    size, faint = 12 + 28 * step / 10, 1 - step / 11
    return (
        f'<g opacity="{faint:.2f}">'
        + circle(42, 42, size, "url(#glow)")
        + "".join(f'<path d="{star(x, y, 8, 2.4, 4)}" fill="#fff4a0"/>' for x, y in around(42, 42, size, 8, step * 0.1))
        + "</g>"
    )


def frog():
    """From above, it looks to the right; 150 × 150."""
    leg = shape("M52,40 Q20,20 14,44 Q8,60 30,62 L52,58 Z", "url(#skin1)", "#0a3c10", 4) + shape(
        "M92,36 Q106,12 122,18 Q124,28 112,34 L102,46 Z", "url(#skin1)", "#0a3c10", 4
    )
    eye = (
        circle(112, 48, 13, "url(#skin1)", "#0a3c10", 4)
        + circle(115, 48, 8, "#ffe27a", "#0a3c10", 2)
        + ellipse(117, 48, 3, 6, "#12062e")
    )

    def lower(body):
        return f'<g transform="translate(0 150) scale(1 -1)">{body}</g>'

    return gradients(skin1=("#c8ff8c", "#4cc03c", "#146c24")) + symbol(
        leg
        + lower(leg)
        + ellipse(72, 75, 50, 37, "url(#skin1)", "#0a3c10", 4.6)
        + shape("M38,56 Q60,44 84,52 Q92,75 84,98 Q60,106 38,94 Q28,75 38,56 Z", "url(#gold)", INK, 4)
        + curve("M48,54 V96 M60,50 V100 M72,50 V100", "#1c5cb8", 5)
        + eye
        + lower(eye)
        + curve("M124,62 Q132,75 124,88", "#0a3c10", 4)
        + ball(84, 75, 8, "redBall", "#5c000c")
    )


def tongue():
    return rounded(0, 6, 100, 8, 4, "#ff4c7c", "#7c0828", 2.4) + "".join(
        circle(x, 10, 2, "#ffd0e0") for x in range(10, 96, 12)
    )


def groove(points):
    """As the marbles roll: through all points but the first and the last one."""
    path = f"M{points[1][0]},{points[1][1]}"
    for before, start, end, after in zip(points, points[1:], points[2:], points[3:]):
        reach = 0.4 * math.dist(start, end)

        def unit(a, b):
            return ((b[0] - a[0]) / math.dist(a, b), (b[1] - a[1]) / math.dist(a, b))

        (x1, y1), (x2, y2) = unit(before, end), unit(start, after)
        path += (
            f" C{start[0] + reach * x1:.1f},{start[1] + reach * y1:.1f}"
            f" {end[0] - reach * x2:.1f},{end[1] - reach * y2:.1f} {end[0]},{end[1]}"
        )
    return (
        curve(path, "#5c3410", 62)
        + curve(path, "#f0c878", 54)
        + curve(path, "#94602c", 45)
        + curve(path, "#b07c40", 34)
    )


def gate(x=55, y=64):
    """The marbles vanish in it; 110 × 110."""
    return (
        gradients(stone=("#fff0b8", "#e0a850", "#8c5818"))
        + shape(f"M{x - 46},{y + 34} L{x - 36},{y - 40} H{x + 36} L{x + 46},{y + 34} Z", "url(#stone)", INK, 5)
        + shape(f"M{x - 24},{y + 34} V{y - 4} Q{x},{y - 32} {x + 24},{y - 4} V{y + 34} Z", "#1c0c04", INK, 4)
        + rounded(x - 44, y - 54, 88, 17, 4, "url(#gold)", INK, 4)
    )


def court():
    """Seen from above; the grooves lie as in the layout, whose y grows upwards."""
    stones = "".join(
        rounded(
            x * 96 - (y % 2) * 48, y * 64, 96, 64, 6, ("#e8bc74", "#dcae64", "#f0c880")[(x * 2 + y) % 3], "#b88440", 3
        )
        for x in range(13)
        for y in range(10)
    )
    tracks = "".join(groove([(x, 640 - y) for x, y in track]) for track in (LEFT_TRACK, RIGHT_TRACK))
    pond = (
        gradients(water=("#a8f8ff", "#2ca8d0", "#0c5c8c"))
        + circle(568, 320, 92, "#8c5c24")
        + circle(568, 320, 84, "#f0c878")
        + circle(568, 320, 74, "url(#water)", INK, 4)
        + curve("M520,300 q12,-8 24,0 t24,0 M560,356 q12,-8 24,0 t24,0", "#fff", 4, 0.6)
        + ellipse(568, 322, 54, 50, "#4cb83c", "#146c24", 4)
    )
    return alone(stones) + scenery.at_layout(tracks + pond)


def markers(track, first):
    return [sprite(f"{BONUS}/bonus_ball1.png", place, scale=60 / 84, tag=first + i) for i, place in enumerate(track)]


REWARD = "Reward Timeline"
APPEARS = {
    REWARD: {
        "scale": [(0, 0), (0.3, 1.2, "backOut 2"), (0.9, 1), (1.2, 0.5)],
        "position": [(0, 0, 0), (0.9, 0, 24), (1.2, 0, 24)],
    }
}
SCORES = layout(
    "What a burst has won, in the marbles' colours.",
    *(label(" ", 54, (0, 0), light, outline=dark, stroke=4, during=APPEARS) for light, _, dark in MARBLES),
    size=(0, 0),
    timelines=[timeline(REWARD, 1.2)],
)


def counter(x, words, start, tag):
    return node(
        plate((270, 52), (0, 0)),
        label(words, 20, (-70, 0), "#dcc8ff"),
        label(start, 36, (44, 0), CREAM, stroke=3, tag=1),
        at=(x, 40),
        tag=tag,
    )


GAMEPLAY = page(
    node(*markers(LEFT_TRACK, 0), *markers(RIGHT_TRACK, 100), tag=33),
    node(*(sprite(f"{ZONE}/gate.png", place) for place in (LEFT_TRACK[12], RIGHT_TRACK[10]))),
    node(
        node(Node("Sprite", frame=f"{ZONE}/tongue.png", anchor=(0, 0.5), position=(0, 0), tag=4503), at=FROG, tag=4502),
        sprite(f"{ZONE}/frog.png", FROG, scale=0.9, tag=4501),
        tag=34,
    ),
    node(
        counter(412, "WIN", "X 0", 31),
        counter(724, "BALLS", "0", 32),
        sprite(f"{ZONE}/title.png", (568, 456), scale=0.42, tag=27),
        include(f"{ZONE}_scores.ccbi", tag=29),
        label(" ", 50, (568, 250), GOLD, stroke=4, tag=30),
        tag=300,
    ),
)
BONUS_LAYOUT = layout(
    "Marbles before a temple. Its pages are the scene, the welcome, the game and the summary.",
    scene_page(f"{ZONE}_court.png"),
    WELCOME,
    GAMEPLAY,
    SUMMARY,
)

# ---- All of it

SYMBOLS = {
    "Icon1": ("Square", "Square"),
    "Icon2": ("Infinity", "Infinity"),
    "Icon3": ("Circle", "Circle"),
    "Icon4": ("Eye", "Eye"),
    "Icon5": ("Eagle", "Eagle"),
    "Icon6": ("Imhotep", "Imhotep"),
    "Icon7": ("Isis", "Isis"),
    "Icon8": ("Anubis", "Anubis"),
    "Icon9": ("Pharaoh", "Pharaoh"),
    "Icon10": ("Vozovarev", "Vozovarev"),
    "WildCard": ("Wild", None),
    "Bonus": ("Bonus", None),
    "Scatter": ("Scatter", None),
}
SOUNDS = {
    "background": None,
    "balls_closing_gaps": "SB_collect",
    "balls_entering": "SB_startspin",
    "extra_ball_win": "Gift_Free_Rounds",
    "regular_win": "coins",
    "shoot_ball": "cards_scratched",
    "summary": "Gift_Level_Up",
}


def control_bar(device):
    return bar_with() if device == "phone" else include(f"{ZONE}_control_bar.ccbi")


GAME = ClassicGame(
    "Vozovarev",
    "Eternal Nile",
    COLORS,
    [
        golden_king,
        pharaoh,
        jackal,
        people.pharaoh_queen,
        priest,
        animals.eagle,
        eye_of_horus,
        sun_disc,
        infinity,
        cartouche,
    ],
    zone=ZONE,
    icon_size=(166, 212),
    cell=(150, 140),
    letters=0,
    lines="lines/%04d.png",
    films={name: (f"icon{picture}/%04d.png", 1, 50, 152) for name, (picture, _) in SYMBOLS.items()},
    wild=ankh,
    scatter=emblems.pharaoh,
    bonus=animals.frog,
    scene=nile,
    icon=golden_king,
    backgrounds={"court": court},
    room={"phone": (1110, 640)},
    machine=Machine(
        box=(152, 105, 830, 459),
        tablet=(126, 146, 770, 459),
        icon_size=(166, 212),
        draws_lines=True,
        front=front,
        display=display,
        bar=control_bar,
    ),
    pictures={
        f"{ZONE}/statue.png": (120, 430, statue),
        f"{ZONE}/bar.png": (126, 334, bar_picture),
        f"{ZONE}/slot_dark.png": (86, 56, lambda: slot(False)),
        f"{ZONE}/slot_lit.png": (86, 56, lambda: slot(True)),
        f"{ZONE}/sign.png": (126, 116, sign),
        f"{ZONE}/frog.png": (150, 150, frog),
        f"{ZONE}/tongue.png": (100, 20, tongue),
        f"{ZONE}/gate.png": (110, 110, gate),
    }
    | repeated(f"{ZONE}/goldFluid/%04d.png", 1, 51, [(240, 60, lambda i=i: fluid(i)) for i in range(10)])
    | repeated(f"{ZONE}/money/%04d.png", 1, 21, [(240, 110, lambda i=i: money(i)) for i in range(7)])
    | repeated(
        f"{ZONE}/goingCrazy/%04d.png",
        1,
        10,
        [(108, 273, lambda i=i: glow((108, 273), (83, 230), "#ffb820", i)) for i in range(4)],
    )
    | {f"{ZONE}/chain/frame_{i + 1:04}.png": (183, 176, lambda i=i: cell_frame(i)) for i in range(6)}
    | repeated(f"{ZONE}/iconInfinityMultiplier/%04d.png", 1, 15, [(152, 212, lambda i=i: flying(i)) for i in range(3)])
    | {
        f"{BONUS}/bonus_ball{number}{ending}.png": (84, 84, lambda number=number, lit=lit: marble(number, lit))
        for number in range(1, 7)
        for ending, lit in (("", False), ("_active", True))
    }
    | {f"{BONUS}/bonus_ball_explode_{i + 1:02}.png": (84, 84, lambda i=i: explosion(i)) for i in range(11)},
    settings={
        "Game": {
            "InfoLayer": {"TagPaths": {"FreeSpinsLabel": "3", "MultiplierLabel": "2"}},
            "Popup": {"MegaWin": {"CounterSoundFileName": "coins.wav", "PhoenixSoundFileName": "QZ_congrats.wav"}},
            "Audio": {
                "sound for start game": "Gift_Level_Up.wav",
                "sound for high icon win": f"{ZONE}_high.wav",
                "sound for coins spill": "coins.wav",
                "sound for scatter icon fly": "cards_scratched.wav",
                "sound for scatter icon added": "SB_collect.wav",
                "sound for scatter extra rounds": "Gift_Free_Rounds.wav",
            },
        }
    },
    weights={"WildCard": 3.2},
    server={
        "Symbols": {
            name: {"PayRule": rule} | ({"Weight": 3.5} if name == "Icon2" else {})
            for name, (_, rule) in SYMBOLS.items()
            if rule
        },  # or free spins would hardly end
        "Features": {
            "FreeRounds": {"RoundsAgain": {"3": 4, "4": 7, "5": 12}},
            "CountedSymbols": {"Symbol": "Icon2", "Needed": 5, "Rounds": 2},
        },
    },
    lobby={"ZoneData": {"BigWinMult": -1, "EpicWinMult": -1}},
    bonus_steps=picks([5, 6, 7], [5, 10, 15, 20, 25, 30, 40, 50, 75, 100], more_picks=[1, 2]),
    files={
        "bonus.ccbi": BONUS_LAYOUT,
        "scores.ccbi": SCORES,
        "autoplay.ccbi": AUTOPLAY_PANEL,
        "control_bar.ccbi": opening_bar(node(include(f"{ZONE}_autoplay.ccbi", AUTOPLAY, tag=1), tag=36)),
    },
    sounds={f"{ZONE}_sfx_bonus_{name}.wav": f"{file}.wav" for name, file in SOUNDS.items() if file}
    | {f"{ZONE}_music_bonus_background.mp3": "Music/bonus_game.ogg", f"{ZONE}_high.wav": "MoneyFlare.wav"},
    texts={
        "pick_bonus_title": "The hungry frog",
        "pick_bonus_rules": (
            "Touch marbles of one colour, and let go: the frog shoots, they burst, and you get what was in them."
        ),
        f"{ZONE}_bonus_game_reward_balls": "Balls: +%lld",
        "RurirozozIzidi_bonus_congrats_calcDesc_regular": "Your marbles x bet per line",
        "RurirozozIzidi_bonus_congrats_calcDesc_scatterMult": "Your marbles x bet per line x free spins' multiplier",
        "RurirozozIzidi_bonus_congrats_calcDesc_bonusMult": "Your marbles x bet per line x bonus multiplier",
        "RurirozozIzidi_bonus_congrats_calcDesc_scatterBonusMult": "Your marbles x bet per line x both multipliers",
    },
    symbol_size=ByDevice((166, 212), (154, 212)),
    plays={"all": {"speed": 23, "size": ByDevice((183, 255), (169.8, 255))}},
    high_rules=[SYMBOLS[f"Icon{i}"][1] for i in range(6, 11)],
    look={
        "Title": 92,
        "Margins": {"Below": 28, "Above": 36},
        "Bonus": {"Seconds": 2},
        "Scatter": {"Seconds": 2},
        "FramesShowWithScatter": True,
        "Anticipation": {
            "StoppingGap": 2.7,
            "Foreground": film(f"{ZONE}/goingCrazy/%04d.png", speed=15),
            "ForegroundScale": (1.3, 1.19),
            "ForegroundOffset": (0, 11),
            "ShowsOnFollowingReels": True,
            "NeedsBonusOnEachReel": True,
        },
        "Lines": {"Seconds": 2.3, "FramesShowTogether": True},
        "WinValue": {
            "FontName": "xerxes-regular.ttf",
            "FontSize": 48,
            "Color": "FA1D81",
            "StrokeColor": "FCB41C",
            "StrokeSize": 1.3,
        },
        "WinPopups": {"Mega": 2913},
    },
    rules=(
        ("WildCard", "The ankh stands for every symbol but those on their signs."),
        (
            "Scatter",
            (
                "Three pyramids anywhere bring eight free spins, and all wins are doubled. Three, four or five more"
                " bring 4, 7 or 12 more."
            ),
        ),
        ("Icon2", "In free spins each of them fills a place of the bar. Five bring two more spins."),
        ("Bonus", "Three frogs anywhere lead to the marbles."),
    ),
)
