"""City of Style: a night out among rich people, and a bonus game in three boutiques."""
import math

from classic_kit import ClassicGame, film, spread
from draw import ball, diamond, rounded, shape, star, symbol, text
from game_files import ByDevice, Machine
from layouts import CREAM, MIDDLE, button, label, layout, menu, node, page, plate, sprite, summary, title
from motifs import around, circle, curve, ellipse, figures, scaled
from motifs.people import person
from motifs.scenery import at_layout, city
from motifs.treasures import champagne
from sheets import alone, gradients

ZONE, OTHER = "varevidov", "redar_or_ivi_didi"
COLORS = "#ffc8f0", "#b02a9c", "#2c0844"
DARK = "#2a0638"


# ---- Who is out tonight, each in a box of 130 × 130


def star_guest(draw=person):
    return draw(
        hair="wavy",
        color="blond",
        eyes="#2a9ce0",
        wears="gown",
        cloth=("#ffb0d8", "#e8308c", "#84084c"),
        edge="#4a042c",
        necklace="pearls",
        earrings="gold",
        lids="proud",
        lips=("#ff5a6a", "#d8102c", "#6c0010"),
        turn=0.6,
        tilt=4,
    )


def bodyguard():
    shades = "".join(
        shape(f"M{x - 13},60 H{x + 13} Q{x + 13},78 {x},78 Q{x - 13},78 {x - 13},60 Z", "#1a1428", "#05020c", 3)
        + curve(f"M{x - 7},65 L{x - 2},72", "#fff", 3, 0.6)
        for x in (49, 81)
    ) + curve("M60,63 H70", "#05020c", 4)
    return person(
        lady=False,
        skin="brown",
        hair="short",
        color="black",
        eyes="#4a2c1c",
        wears="suit",
        cloth=("#6a6a8c", "#2c2c4c", "#0c0c20"),
        edge="#05050f",
        mouth="calm",
        brows="stern",
        before=shades,
    )


def lawyer():
    return person(
        lady=False,
        hair="slick",
        color="golden",
        eyes="#3a7ac0",
        wears="suit",
        cloth=("#8cb4f0", "#2c5cac", "#0c2460"),
        edge="#061030",
        glasses="#2c2c3c",
        mouth="smirk",
        brows=("kind", "raised"),
        turn=0.5,
    )


def tycoon():
    cigar = (
        '<g transform="rotate(16 80 96)">'
        + rounded(76, 92, 34, 9, 4, "#8a4a1c", "#2c1204", 3)
        + rounded(104, 92, 9, 9, 3, "#ff7a2a", "#2c1204", 2)
        + "</g>"
        + curve("M116,96 q8,-10 0,-18 q-6,-8 2,-16", "#fff", 4, 0.6)
    )
    return person(
        lady=False,
        skin="rosy",
        face="round",
        hair="fringe",
        color="white",
        eyes="#5a4a2c",
        wears="tails",
        cloth=("#7a6a8c", "#34284c", "#120a20"),
        edge="#080410",
        hat="top",
        felt=("#5a5a80", "#26264a", "#0c0c22"),
        moustache="long",
        brows="raised",
        before=cigar,
    )


def founder():
    computer = (
        shape("M24,100 H106 L112,126 H18 Z", "#dce4f4", "#2c3448", 4)
        + circle(65, 113, 6, "#8ca0c8")
        + shape("M12,122 H118 V130 H12 Z", "#a4b0cc", "#2c3448", 3)
    )
    return person(
        hair="bob",
        color="red",
        eyes="#35a55c",
        wears="blouse",
        cloth=("#d8ffe0", "#4cbc7c", "#1c6c40"),
        edge="#0a3018",
        glasses="#b82c4c",
        mouth="smile",
        turn=-0.5,
        before=computer,
    )


# ---- What the boutiques have: six of each kind

TINTS = (
    ("#ffe9a0", "#f0a81c", "#8c5404"),
    ("#ffb8d8", "#e8408c", "#84104c"),
    ("#b8ecff", "#2c9ce0", "#0c4484"),
    ("#d8ffb0", "#5cbc34", "#1c6410"),
    ("#e4c8ff", "#9044dc", "#40108c"),
    ("#ffb0a0", "#e02c2c", "#740808"),
)


def watch(number):
    fill = f"url(#tint{number})"
    face = (
        circle(65, 65, 36, fill, DARK, 4.4) + circle(65, 65, 27, "#fffdf4", DARK, 3)
        if number % 2
        else rounded(31, 32, 68, 66, 14, fill, DARK, 4.4) + rounded(40, 41, 50, 48, 8, "#fffdf4", DARK, 3)
    )
    stones = "".join(circle(x, y, 2.6, "#fff") for x, y in around(65, 65, 31.5, 12)) if number % 2 else ""
    return gradients(**{f"tint{number}": TINTS[number - 1]}) + symbol(
        shape("M46,38 L50,2 H80 L84,38 Z M46,92 L50,128 H80 L84,92 Z", fill, DARK, 4.4)
        + curve("M54,12 H76 M53,22 H77 M53,108 H77 M54,118 H76", DARK, 3, 0.4)
        + face
        + stones
        + rounded(100, 59, 9, 12, 3, "url(#gold)", DARK, 3)
        + curve("M65,65 V48 M65,65 L78,72", DARK, 4)
        + circle(65, 65, 3.6, "#e02c2c")
    )


def shoe(number):
    fill, heel = f"url(#tint{number})", (36, 20, 44, 28, 12, 40)[number - 1]
    bow = (
        shape("M92,66 Q76,52 76,68 Q78,80 92,72 Q106,80 108,68 Q108,52 92,66 Z", "#fff", DARK, 3)
        if number in (2, 5)
        else circle(94, 74, 7, "url(#gold)", DARK, 3)
        if number in (1, 6)
        else ""
    )
    return gradients(**{f"tint{number}": TINTS[number - 1]}) + symbol(
        shape(
            (
                f"M14,{96 - heel} Q22,{84 - heel} 34,{92 - heel} Q48,{100 - heel / 2:.0f} 70,84 Q84,66 104,74 Q126,84"
                f" 124,104 Q100,112 74,104 Q48,100 32,{108 - heel / 2:.0f} L26,122 H16 Z"
            ),
            fill,
            DARK,
            4.6,
        )
        + curve(f"M20,{98 - heel} Q40,{104 - heel / 2:.0f} 66,92", "#fff", 4, 0.5)
        + curve("M72,108 Q98,116 124,108", DARK, 5)
        + bow
    )


def bag(number):
    fill = f"url(#tint{number})"
    front = (
        shape("M14,56 H116 L122,118 Q122,126 112,126 H18 Q8,126 8,118 Z", fill, DARK, 4.6)
        if number % 3
        else shape("M24,52 H106 Q124,70 120,108 Q116,126 100,126 H30 Q14,126 10,108 Q6,70 24,52 Z", fill, DARK, 4.6)
    )
    pattern = (
        curve("M30,66 L46,116 M56,62 L64,118 M86,62 L78,118 M102,66 L86,116", "#fff", 4, 0.35)
        if number in (1, 5)
        else (
            "".join(circle(x, y, 5, "#fff", opacity=0.45) for x in (30, 54, 78, 102) for y in (78, 104))
            if number in (2, 6)
            else curve("M14,82 H116", DARK, 4, 0.5)
        )
    )
    return gradients(**{f"tint{number}": TINTS[number - 1]}) + symbol(
        curve("M38,60 Q36,10 65,10 Q94,10 92,60", DARK, 13)
        + curve("M38,60 Q36,10 65,10 Q94,10 92,60", "#ffd24a", 6)
        + front
        + pattern
        + rounded(54, 70, 22, 18, 4, "url(#gold)", DARK, 3.6)
    )


def shopping():
    return symbol(
        f'<g transform="translate(-2 26) scale(0.72)">{alone(bag(2))}</g><g transform="translate(38 6) scale(0.72)">'
        f"{alone(bag(3))}</g>"
    )


# Shape, card, ribbon, and what is on the card.
BOXES_ON_SHELVES = (
    ("square", ("#ffd8f0", "#f070b8", "#a82c74"), "gold", ""),
    ("round", ("#e0fff4", "#6cd4b4", "#1c8070"), "white", "stripes"),
    ("bag", ("#f0dcff", "#a86ce8", "#54209c"), "gold", "star"),
    ("flat", ("#dcf0ff", "#68a8f0", "#2454a8"), "red", ""),
    ("square", ("#7c6c94", "#3c2c54", "#180c2c"), "pink", "dots"),
    ("bag", ("#fff4d0", "#ffc858", "#c07818"), "red", "stripes"),
    ("round", ("#ffd8d0", "#f0645c", "#a01c2c"), "gold", "dots"),
)


def box(look, state=""):
    """110 × 110: closed, touched, or open. All stand on their lower edge."""
    form, card, ribbon, pattern = BOXES_ON_SHELVES[look]
    if state == "pressed":
        card = ("#ffffff", card[0], card[1])
    top = {"square": 40, "round": 46, "bag": 26, "flat": 62}[form]
    body = {
        "square": f"M14,{top} H96 V106 H14 Z",
        "round": f"M10,{top} H100 V96 Q55,116 10,96 Z",
        "bag": f"M20,{top} H90 L94,106 H16 Z",
        "flat": f"M6,{top} H104 V106 H6 Z",
    }[form]
    printed = {
        "": "",
        "stripes": "".join(curve(f"M{x},{top} V110", "#fff", 6, 0.45) for x in range(20, 100, 15)),
        "dots": "".join(
            circle(x + (y // 15 % 2) * 8, y, 4, "#fff", opacity=0.6)
            for y in range(top + 10, 110, 15)
            for x in range(14, 104, 17)
        ),
        "star": shape(star(55, 70, 19, 8), "url(#gold)", DARK, 3),
    }[pattern]
    front = (
        shape(body, "url(#card)", DARK, 4)
        + f'<clipPath id="front"><path d="{body}"/></clipPath><g clip-path="url(#front)">{printed}'
        + f'<path d="M84,{top} H112 V112 H78 Z" fill="{DARK}" opacity="0.2"/></g>'
        + shape(body, "none", DARK, 4)
    )
    colors = gradients(
        card=card,
        ribbon={
            "gold": ("#fff2a0", "#ffc02c", "#b87008"),
            "white": ("#ffffff", "#f0ecfc", "#b8b0d0"),
            "red": ("#ff9a8a", "#e8283c", "#8c0418"),
            "pink": ("#ffd0ec", "#ff6cb4", "#b0246c"),
        }[ribbon],
    )
    if state == "open":
        inner = (
            f"M10,{top} Q55,{top - 18} 100,{top} Q55,{top + 18} 10,{top} Z"
            if form == "round"
            else f"M{20 if form == 'bag' else 14},{top} L24,{top - 13} H86 L{90 if form == 'bag' else 96},{top} Z"
        )
        paper = shape(
            f"M24,{top + 3} L30,{top - 16} L42,{top - 5} L54,{top - 20} L66,{top - 5} L80,{top - 17} L88,{top + 3} Z",
            "#fff",
            "#c0a8d0",
            2.4,
        )
        return colors + symbol(shape(inner, DARK, DARK, 4) + paper + front)
    if form == "bag":
        over = curve(f"M38,{top + 4} Q38,4 55,4 Q72,4 72,{top + 4}", DARK, 9) + curve(
            f"M38,{top + 4} Q38,4 55,4 Q72,4 72,{top + 4}", "url(#ribbon)", 4.4
        )
        return colors + symbol(over + front)
    lid = (
        shape(
            f"M4,{top - 14} Q55,{top - 34} 106,{top - 14} V{top + 2} Q55,{top + 22} 4,{top + 2} Z",
            "url(#card)",
            DARK,
            4,
        )
        if form == "round"
        else rounded(
            8 if form == "square" else 1, top - 14, 94 if form == "square" else 108, 19, 5, "url(#card)", DARK, 4
        )
    )
    bow = shape("M55,30 Q26,2 24,19 Q27,33 55,30 Q83,33 86,19 Q84,2 55,30 Z", "url(#ribbon)", DARK, 3.4) + circle(
        55, 27, 6.5, "url(#ribbon)", DARK, 3
    )
    band = f"M47,{top - 14} H63 V108 H47 Z"
    return colors + symbol(
        front + lid + shape(band, "url(#ribbon)", DARK, 2.8) + f'<g transform="translate(0 {top - 42})">{bow}</g>'
    )


def shopper():
    """The star guest on her red carpet, with a bag: 240 × 420."""
    held = f'<g transform="translate(-26 -4) scale(0.44)">{alone(bag(2))}</g>'
    podium = (
        gradients(carpet=("#ff7a8a", "#c8143c", "#6c0420"))
        + shape("M22,382 Q22,408 120,410 Q218,408 218,382 Z", "url(#gold)", "#5d2a04", 4)
        + ellipse(120, 382, 98, 17, "url(#carpet)", "#5d2a04", 4)
    )
    return podium + star_guest(lambda **look: figures.standing(("hip", "aside"), ("", held), **look))


# ---- The machine has a layout of its own for tablets, twice as fine

PHONE, TABLET = (68, 115, 830, 446), (406, 388, 1350, 722)
LINES = [
    [1] * 5,
    [0] * 5,
    [2] * 5,
    [0, 1, 2, 1, 0],
    [2, 1, 0, 1, 2],
    [0, 0, 1, 0, 0],
    [2, 2, 1, 2, 2],
    [1, 0, 1, 2, 1],
    [1, 2, 1, 0, 1],
    [0, 0, 1, 2, 2],
    [2, 2, 1, 0, 0],
    [1, 0, 0, 0, 1],
    [1, 2, 2, 2, 1],
    [0, 1, 0, 1, 0],
    [2, 1, 2, 1, 2],
]
# Where the scene shows the pictures of the lines, from the top of the phone's layout.
BOXES = [
    (21, 302, 920, 15),
    (24, 164, 922, 15),
    (23, 440, 917, 15),
    (21, 117, 922, 379),
    (21, 128, 917, 374),
    (27, 110, 913, 164),
    (20, 343, 921, 165),
    (32, 203, 899, 213),
    (26, 201, 913, 212),
    (28, 124, 908, 371),
    (26, 121, 915, 369),
    (22, 149, 911, 169),
    (22, 286, 911, 169),
    (27, 126, 902, 185),
    (26, 310, 903, 184),
]
LINE_COLORS = (
    "#ff3b30",
    "#34c759",
    "#0a84ff",
    "#ffd60a",
    "#bf5af2",
    "#ff9f0a",
    "#64d2ff",
    "#ff375f",
    "#30d158",
    "#8e8cff",
    "#ffb0e0",
    "#c8ff5a",
    "#ff7a4a",
    "#4af0d8",
    "#fff0a0",
)


def line_picture(index):
    """At half its size; the points lie as near to their cells as the picture allows."""
    left, top, width, height = BOXES[index]
    rows = [(153 + 149 * row) for row in LINES[index]]
    inside = [min(max(y, top + 8), top + height - 8) for y in rows]
    points = [(68 + 83 + 166 * reel - left, y - top) for reel, y in enumerate(inside)]
    points = [(4, points[0][1]), *points, (width - 4, points[-1][1])]
    path = "M" + " L".join(f"{x / 2:.1f},{y / 2:.1f}" for x, y in points)
    return "".join(
        f'<path d="{path}" fill="none" stroke="{color}" stroke-width="{line}" stroke-linejoin="round"'
        ' stroke-linecap="round"/>'
        for color, line in ((DARK, 7), (LINE_COLORS[index], 4.4), ("#fff", 1.2))
    )


def frame(index):
    """162 × 150."""
    color = LINE_COLORS[index]
    return (
        rounded(6, 6, 150, 138, 14, "none", DARK, 11)
        + rounded(6, 6, 150, 138, 14, "none", color, 6)
        + rounded(6, 6, 150, 138, 14, "none", "#fff", 1.6)
    )


def rush(part):
    """Neon around a reel, which takes the middle: 176 × 268 for one of 83 × 223."""
    turn = part * math.tau
    lights = "".join(
        "<path"
        f' d="{star(88 + side * (52 + 6 * math.sin(turn + i)), 24 + i * 28, 9 + 4 * math.sin(turn + i * 1.7), 2.6, 4)}"'
        ' fill="#fff"/>'
        for side in (-1, 1)
        for i in range(9)
    )
    return (
        '<filter id="neon"><feGaussianBlur stdDeviation="7"/></filter>'
        + '<rect x="44" y="20" width="88" height="228" rx="10" fill="none" stroke="#ff3ac8" stroke-width="18"'
        f' filter="url(#neon)" opacity="{0.65 + 0.35 * math.sin(turn):.2f}"/>'
        + rounded(44, 20, 88, 228, 10, "none", "#ffd0f4", 4)
        + lights
    )


SIGNS = {"phone": ((1018, 528), 0.46, (1014, 300), 0.62), "tablet": ((1081, 1262), 2, (208, 748), 1.28)}


def front(device):
    (x, y), scale, place, size = SIGNS[device]
    return [
        node(sprite(f"{ZONE}/title.png", (x, y), scale=scale), tag=1),
        sprite(f"{ZONE}/hostess.png", place, scale=size),
    ]


def display(device):
    (x, y), *_ = SIGNS[device]
    times = 1 if device == "phone" else 2.6
    return page(
        plate((226 * times, 62 * times), (x, y)),
        label(None, round(18 * times), (x - 22 * times, y), CREAM, width=160 * times, tag=1),
        label(None, round(24 * times), (x + 84 * times, y), "#ff7878", tag=2),
        size=(1136, 640) if device == "phone" else (2048, 1536),
    )


# ---- The loading screen: a window in a poster, with lights that run above and below


def running_lights():
    """880 × 26, and the same again every 57 points."""
    return '<rect width="880" height="26" fill="#3c0a54"/>' + "".join(
        circle(x, 13, 8, "url(#bulbOn)", "#7c1454", 2.4) for x in range(0, 920, 19)
    )


def poster():
    """820 × 576, with holes for the lights and for the guest."""
    hole = "M470,150 H694 V426 H470 Z"
    lights = "M16,48 H804 V73 H16 Z M16,445 H804 V470 H16 Z"
    words = text(236, 210, 92, "City of", "url(#gold)", DARK, 14, "Lobster Two") + text(
        236, 320, 122, "Style", "url(#gold)", DARK, 16, "Lobster Two"
    )
    return (
        gradients(wall=("#ff8ad8", "#a02a9c", "#340a54"))
        + f'<path fill-rule="evenodd" d="M10,10 H810 V566 H10 Z {hole} {lights}" fill="url(#wall)" stroke="{DARK}"'
        ' stroke-width="6"/>'
        + f'<path d="{hole}" fill="none" stroke="url(#gold)" stroke-width="12"/>'
        + f'<path d="{lights}" fill="none" stroke="url(#gold)" stroke-width="4"/>'
        + words
        + f'<g transform="translate(70 338) scale(0.76)">{alone(shopping())}</g>'
        + f'<g transform="translate(330 346) scale(0.66)">{alone(diamond())}</g>'
    )


MOODS = [
    {},
    {"lids": "sly"},
    {"gaze": -3},
    {},
    {"gaze": 3},
    {"lids": "sly"},
    {"mouth": "grin"},
    {"gaze": 3, "mouth": "smile"},
    {"lids": "sly", "mouth": "grin"},
    {"mouth": "grin"},
    {"lids": "sly"},
    {},
]


def guest(mood):
    """240 × 292."""
    look = (
        dict(
            hair="wavy",
            color="red",
            eyes="#35a55c",
            wears="gown",
            cloth=("#c8a0ff", "#7a30d8", "#2c0878"),
            edge="#18043c",
            necklace="pearls",
            earrings="gold",
            tilt=-3,
        )
        | MOODS[mood]
    )
    return (
        gradients(curtain=("#5c1c8c", "#c8409c"))
        + '<rect width="240" height="292" fill="url(#curtain)"/>'
        + "".join(curve(f"M{x},0 V292", "#2c0844", 6, 0.25) for x in range(20, 240, 40))
        + f'<g transform="translate(-16 20) scale(2.1)">{alone(person(**look))}</g>'
    )


LOADING = {
    f"{OTHER}_preload_line.png": (880, 26, running_lights),
    f"{OTHER}_preload_background.png": (820, 576, poster),
}
LOADING |= {
    f"{OTHER}_preload_meskar_{i + 1}.png": (
        (240, 292, lambda i=i: guest(i))
        if MOODS.index(mood) == i
        else f"{OTHER}_preload_meskar_{MOODS.index(mood) + 1}.png"
    )
    for i, mood in enumerate(MOODS)
}


# ---- A popup of stars


def side_stars():
    """150 × 120, from the right edge to the left."""
    return symbol(
        "".join(
            shape(star(x, y, r, r * 0.45), "url(#gold)", "#5d2a04", 3)
            for x, y, r in ((112, 60, 34), (68, 30, 22), (64, 92, 22), (28, 60, 16))
        )
    )


def popup_plaque():
    """560 × 400."""
    return gradients(plaque=COLORS) + symbol(
        shape(star(280, 200, 190, 150, 18), "url(#plaque)", "#5d2a04", 6)
        + shape(star(280, 200, 168, 134, 18), "none", "url(#gold)", 5)
    )


POPUP = {
    "megawin_background": (560, 400, popup_plaque),
    "megawin_left_stars": (150, 120, side_stars),
    "megawin_left_star": (110, 110, lambda: symbol(shape(star(55, 57, 50, 22), "url(#gold)", "#5d2a04", 4))),
    "megawin_top_stars": (
        220,
        150,
        lambda: symbol(
            "".join(
                shape(star(x, y, r, r * 0.45), "url(#gold)", "#5d2a04", 3)
                for x, y, r in ((110, 62, 52), (44, 96, 30), (176, 96, 30))
            )
        ),
    ),
    "megawin_gradient": (64, 64, lambda: '<rect width="64" height="64" fill="url(#gold)"/>'),
    "megawin_center_star": (
        160,
        160,
        lambda: circle(80, 80, 78, "url(#glow)") + f'<path d="{star(80, 80, 76, 12, 4)}" fill="#fff"/>',
    ),
    "megawin_0": (460, 130, lambda: symbol(text(230, 96, 92, "Mega Win!", "url(#gold)", DARK, 14, "Lobster Two"))),
    "megawin_1": (460, 130, lambda: symbol(text(230, 96, 92, "Mega Win!", "#fff", "#b02a9c", 14, "Lobster Two"))),
    "mega_win_close": (
        56,
        56,
        lambda: ball(28, 27, 23, "redBall", "#4a0008") + curve("M20,19 L36,35 M36,19 L20,35", "#fff", 6),
    ),
}


# ---- The bonus game: a boutique for each kind

KINDS = (("watch", watch, "Watches"), ("shoes", shoe, "Shoes"), ("bag", bag, "Bags"))
ROWS = 396, 250, 104
PLACES = [(228 + 136 * (i % 6), ROWS[i // 6]) for i in range(18)]


def boutique():
    """Lit shelves between mirrors, below an awning."""
    shelves = "".join(
        rounded(150, 640 - y - 70, 836, 124, 10, "url(#niche)", "#a85c9c", 4)
        + "".join(
            f'<path d="M{x - 26},{640 - y - 66} H{x + 26} L{x + 74},{640 - y + 50} H{x - 74} Z" fill="#fff8c0"'
            ' opacity="0.35"/>'
            for x in range(228, 990, 170)
        )
        + rounded(128, 640 - y + 52, 880, 17, 6, "url(#glass)", "#5c1c5c", 3.4)
        + curve(f"M140,{640 - y + 57} H990", "#fff", 3, 0.8)
        for y in ROWS
    )
    awning = "".join(
        shape(f"M{x},40 H{x + 71} V128 Q{x + 35.5},160 {x},128 Z", fill, "#7c1450", 3.4)
        for i, x in enumerate(range(-142, 1278, 71))
        for fill in (("url(#cloth)", "url(#white)")[i % 2],)
    )
    mirrors = "".join(
        rounded(x, 210, 90, 330, 45, "url(#gold)", "#5d2a04", 4)
        + rounded(x + 11, 221, 68, 308, 34, "url(#mirror)", "#5d2a04", 3)
        + curve(f"M{x + 26},300 L{x + 58},250 M{x + 26},340 L{x + 66},280", "#fff", 6, 0.7)
        for x in (22, 1024)
    )
    return (
        gradients(
            wall=("#ffe4f4", "#f0a8d8", "#b868b0"),
            niche=("#a8488c", "#d880bc"),
            glass=("#ffffff", "#e0c8f0"),
            cloth=("#ff7ab8", "#b81c6c"),
            white=("#ffffff", "#f4d8ec"),
            mirror=("#f0fbff", "#b8d8f4", "#8ca4d8"),
            floor=("#e8c8e8", "#9c70ac"),
        )
        + '<rect width="1136" height="640" fill="url(#wall)"/>'
        + "".join(
            shape(f"M{x + y // 50 % 2 * 30},{y} l8,12 l-8,12 l-8,-12 Z", "#fff", "none", 0, opacity=0.3)
            for x in range(20, 1136, 60)
            for y in range(100, 560, 50)
        )
        + at_layout(
            mirrors + shelves + '<rect x="-160" y="612" width="1456" height="140" fill="url(#floor)"/>' + awning
        )
    )


def arrow(part):
    """80 × 70, bouncing."""
    return (
        f'<g transform="translate(0 {18 - 16 * part:.1f})">'
        + symbol(shape("M28,2 H52 V24 H70 L40,50 L10,24 H28 Z", "url(#gold)", "#5d2a04", 4))
        + "</g>"
    )


CHOICE = page(
    sprite(f"{ZONE}_boutique.png", MIDDLE, scale=1.25),
    title("VareVidov_Bonus_Welcome", (568, 500), size=50, color="#fff4a0", stroke=4),
    plate((800, 250), (568, 300)),
    menu(*(button(f"{ZONE}/kind_{i}", (318 + 250 * i, 310), states=(), tag=500 + i) for i in range(3)), tag=1),
    *(node(at=(318 + 250 * i, 436), tag=503 + i) for i in range(3)),
    *(label(name, 30, (318 + 250 * i, 214), CREAM) for i, (_, _, name) in enumerate(KINDS)),
    label("VareVidov_Bonus_Rules", 24, (568, 118), width=780, outline=DARK),
)


def shop(kind):
    def look(place):
        return (place * 3 + place // 6 + kind) % len(BOXES_ON_SHELVES)

    return page(
        sprite(f"{ZONE}_boutique.png", MIDDLE, scale=1.25),
        plate((300, 62), (568, 512)),
        title(KINDS[kind][2], (568, 514), size=42, color="#fff4a0", stroke=4),
        menu(*(button(f"{ZONE}/box_{look(i)}", place, tag=101 + i) for i, place in enumerate(PLACES)), tag=1),
        *(sprite(f"{ZONE}/box_{look(i)}_open.png", place, opacity=0, tag=201 + i) for i, place in enumerate(PLACES)),
    )


SUMMARY = summary(601, 602, 603, 600)
BONUS = layout(
    "The boutiques. Its pages are, from the third one on, the choice, the three shops and the summary.",
    page(),
    page(),
    CHOICE,
    *(shop(kind) for kind in range(3)),
    SUMMARY,
)
PRIZES = [15, 25, 40, 60, 100, 200]
STEPS = [
    {
        "Decision": "Groups",
        "Categories": True,
        "Options": [
            {"Name": f"VidoZeraBonusItem{i + 1}", "RewardType": "Multiplier", "RewardValue": prize}
            for i, prize in enumerate(PRIZES)
        ],
    }
]


# Their names, numbers of frames and widths.
FILMS = {
    "Icon6": ("LaptopGirl", 66, 195),
    "Icon7": ("Tobrik", 75, 278),
    "Icon8": ("Lawyer", 66, 166),
    "Icon9": ("Varnel", 80, 164),
    "Icon10": ("Slut", 66, 164),
    "WildCard": ("WildCard", 30, 165),
    "Bonus": ("bonus", 41, 167),
    "Scatter": ("scatter", 32, 165),
}
PLAYS = {
    name: {
        "repeats": name not in ("Icon6", "Icon7", "Icon8", "Icon9"),
        "size": ByDevice((width, 155), (1.6 * width, 248)),
    }
    for name, (_, _, width) in FILMS.items()
}
GAME = ClassicGame(
    "VareVidov",
    "City of Style",
    COLORS,
    [star_guest, bodyguard, lawyer, tycoon, founder],
    zone=ZONE,
    folder="",
    icon_size=(164, 155),
    cell=(150, 142),
    letters=5,
    films={name: (f"VareVidov_{film}_%02d.png", 1, count, width) for name, (film, count, width) in FILMS.items()},
    wild=diamond,
    scatter=champagne,
    bonus=shopping,
    scene=city,
    icon=star_guest,
    room={"phone": (1100, 640)},
    machine=Machine(
        lines=LINES,
        box=PHONE,
        tablet=TABLET,
        tablet_size=(2048, 1536),
        front=front,
        display=display,
        draws_lines=True,
        scene_scale=1.12,
    ),
    pictures={
        f"VareVidov_line_{i + 1:02}.png": (BOXES[i][2] // 2, max(BOXES[i][3] // 2, 8), lambda i=i: line_picture(i))
        for i in range(15)
    }
    | {f"VareVidov_frame_{i + 1:02}.png": (162, 150, lambda i=i: frame(i)) for i in range(15)}
    | spread(
        f"{ZONE}/going_crazy/%02d.png",
        1,
        [number // 3 % 4 for number in range(49)],
        [(176, 268, lambda i=i: rush(i / 4)) for i in range(4)],
    )
    | spread(
        "arrow_%05d.png",
        0,
        [number // 6 % 5 for number in range(30)] * 3,
        [(80, 70, lambda i=i: arrow(math.sin(math.pi * i / 5))) for i in range(5)],
    )
    | {
        f"{ZONE}/hostess.png": (384, 672, lambda: scaled(1.6, alone(shopper()))),
        "varevidov_bonus_stars.png": (120, 120, lambda: side_stars()),
    }
    | {
        f"{ZONE}/box_{look}{state and '_'}{state}.png": (110, 110, lambda look=look, state=state: box(look, state))
        for look in range(len(BOXES_ON_SHELVES))
        for state in ("", "pressed", "open")
    }
    | {
        f"{ZONE}/kind_{i}.png": (150, 150, lambda draw=draw: scaled(1.15, alone(draw(i + 1))))
        for i, (_, draw, _) in enumerate(KINDS)
    }
    | {
        f"varevidov_bonus_icon_{kind}_{i}.png": (
            92,
            92,
            lambda draw=draw, i=i: scaled(0.7, alone(draw(i))),
        )
        for kind, draw, _ in KINDS
        for i in range(1, 7)
    }
    | {f"{OTHER}_{name}.png": picture for name, picture in POPUP.items()},
    loading=LOADING,
    backgrounds={"boutique": boutique},
    files={"bonus.ccbi": BONUS},
    texts={
        "VareVidov_Bonus_Welcome": "What would you like?",
        "VareVidov_Bonus_Rules": (
            "Open boxes until you have found the same thing three times: it is worth what its boxes say."
        ),
        "VareVidov_Bonus_CalcDesc": "Bet × prize",
        "VareVidov_Bonus_CalcDescScatter": "Bet × prize × free spins",
        "VareVidov_Bonus_CalcDesc_BonusMult": "Bet × prize × bonus",
        "VareVidov_Bonus_CalcDesc_ScatterBonusMult": "Bet × prize × free spins × bonus",
    },
    settings={
        "Game": {
            "TournamentBar": {"RoomForBoth": 1.9},
            "HasBigWin": False,
            "HasMegaWin": True,
            "HasEpicWin": False,
            "mist opacity": 0,
        },
        "Bonus": {
            "GameplayPage": {"gameplayItemsMenuTagPath": "1"},
            "CongratulationPage": {
                "congratsWinLabelTagPath": "601",
                "congratsWinCalcValueLabelTagPath": "602",
                "congratsWinCalcDescrLabelTagPath": "603",
                "exitButtonTagPath": "1,600",
            },
            "Audio": {"bonus background sound mp3": "varevidovBonusGameBackground.mp3"},
        },
    },
    sounds={
        "varevidov_winWildCard.wav": "DB_winning_line.wav",
        "varevidovBonusChooseFirstItem.wav": "button_click.wav",
        "varevidovBonusChooseSecondOrMoreOfSameItem.wav": "coins.wav",
        "varevidovBonusGameBackground.mp3": "Music/bonus_game.ogg",
        "varevidovBonusSummaryWindow.mp3": "Gift_Level_Up.wav",
        "varevidovMegaWin.wav": "Gift_Level_Up.wav",
    },
    bonus_steps=STEPS,
    weights={"WildCard": 5},
    symbol_size=ByDevice((164, 155), (262.4, 248)),
    plays={"all": {"speed": 25}} | PLAYS,
    high_rules=[],
    look={
        "Title": 1,
        "Margins": {"Below": ByDevice(26, 42), "Above": ByDevice(26, 240)},
        "Bonus": {"Seconds": 2},
        "Scatter": {"Seconds": 2},
        "Anticipation": {
            "Foreground": film(f"{ZONE}/going_crazy/%02d.png", speed=30, repeats=False),
            "ForegroundScale": (2.12, 1.2),
        },
        "Lines": {"WinSounds": True},
        "FrameFormat": "VareVidov_frame_%02d.png",
    },
    rules=(
        ("WildCard", "Stands for every symbol but the champagne and the bags on their signs."),
        ("Scatter", "Three bottles anywhere bring eight free spins, and all wins are doubled."),
        (
            "Bonus",
            "Three times shopping bags anywhere: choose a boutique, and open boxes until three things are the same.",
        ),
    ),
)
