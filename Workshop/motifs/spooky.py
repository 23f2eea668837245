"""Who lives in haunted laboratories and castles, each in a box of 130 × 130."""
import math
import random

from draw import rounded, shape, symbol
from motifs import around, both, circle, curve, ellipse
from motifs.people import person
from sheets import alone, gradients

INK = "#1c1028"


# ---- In the laboratory


def professor(soot=0):
    """With more and more soot in his face, up to 3."""
    spots = ((44, 88, 11, 7), (86, 50, 9, 6)), ((84, 88, 12, 8), (46, 48, 10, 6)), ((65, 100, 20, 6), (65, 42, 15, 6))
    stains = "".join(ellipse(*spot, "#1c1424", opacity=0.66) for pair in spots[:soot] for spot in pair)
    tufts = both(
        shape("M30,62 L4,70 L14,54 L-6,44 L14,38 L0,18 L24,24 L22,4 L44,22 Z", "#f4f4ff", "#4a4a6c", 4)
        + curve("M12,46 L26,44 M12,28 L28,34", "#a8a8c6", 3)
    )
    return person(
        lady=False,
        hair="fringe",
        color="white",
        eyes="#2a9c5a",
        wears="suit",
        cloth=("#ffffff", "#e4ecf8", "#a4b0cc"),
        edge="#3a4468",
        glasses="#3a2a14",
        behind=tufts,
        before=stains,
        mouth="grin",
        brows=("stern", "raised"),
        old=True,
        size=0.94,
    )


def nurse():
    cap = (
        shape("M34,24 Q32,-2 42,-4 Q65,-12 88,-4 Q98,-2 96,24 Q65,12 34,24 Z", "#ffffff", "#5a6484", 4)
        + '<path d="M61,-6 h8 v7 h7 v8 h-7 v7 h-8 v-7 h-7 v-8 h7 Z" fill="#e8203c"/>'
    )
    return person(
        hair="wavy",
        color="red",
        eyes="#35a55c",
        wears="blouse",
        cloth=("#ffffff", "#eef4ff", "#b4c4e4"),
        edge="#4a5c8c",
        lips=("#ff3a5a", "#c00c30", "#5c0014"),
        before=cap,
        size=0.9,
        turn=0.5,
        tilt=4,
        lids="sly",
    )


def monster():
    """Put together from parts: his head is flat, and bolts hold it."""
    bolt = rounded(12, 92, 24, 13, 3, "url(#steel)", INK, 3.6) + rounded(4, 87, 10, 23, 3, "url(#steel)", INK, 3.6)
    brow = shape(
        "M28,40 Q24,6 36,4 H94 Q106,6 102,40 L94,48 L84,36 L74,46 L62,36 L50,47 L40,37 Z", "#241c30", "#08040c", 4
    ) + curve("M38,12 H80", "#6c5c84", 4, 0.8)
    scar = curve("M84,50 L92,64 M83,60 L92,55 M87,66 L95,60", "#2c4c14", 3) + curve(
        "M40,92 L50,100 M39,99 L47,93", "#2c4c14", 3
    )
    return person(
        lady=False,
        skin="green",
        hair="bald",
        wears="suit",
        cloth=("#8a6a54", "#4c3428", "#241410"),
        edge="#120804",
        eyes="#e0a01a",
        lids="proud",
        brows="stern",
        mouth="calm",
        blush=False,
        before=brow + scar + both(bolt),
        color="black",
    )


def monster_bride():
    """Her hair stands on end, with a flash at each side."""
    hair = shape("M26,74 Q2,40 20,6 Q30,-26 65,-28 Q100,-26 110,6 Q128,40 104,74 Z", "#2c2040", "#08040f", 4.4)
    streak = shape(
        "M26,70 L18,48 L28,42 L18,22 L30,17 L27,-6 L42,10 L37,23 L47,34 L36,44 L40,60 Z", "#ffffff", "#5a5a84", 3
    )
    return person(
        skin="pale",
        hair="bob",
        color="black",
        eyes="#8a3ae0",
        wears="gown",
        cloth=("#ffffff", "#e8e4f8", "#b0a4cc"),
        edge="#4a3c6c",
        behind=hair,
        lids="sly",
        lips=("#c02c5c", "#7a0c34", "#34000f"),
        size=0.82,
        necklace="greenBall",
        blush=False,
        before=both(streak) + curve("M44,98 L54,103 M46,104 L51,97", "#7a4a6c", 2.6),
    )


def skeleton():
    ribs = "".join(
        curve(f"M65,{y} Q{65 - w},{y - 3} {62 - w},{y + 9} M65,{y} Q{65 + w},{y - 3} {68 + w},{y + 9}", INK, 11)
        + curve(f"M65,{y} Q{65 - w},{y - 3} {62 - w},{y + 9} M65,{y} Q{65 + w},{y - 3} {68 + w},{y + 9}", "#f4ecd8", 6)
        for y, w in ((106, 40), (119, 34))
    )
    spine = rounded(58, 92, 14, 38, 4, "#f4ecd8", INK, 4)
    head = shape(
        "M65,4 Q112,4 112,50 Q112,68 98,74 L95,94 Q82,104 65,104 Q48,104 35,94 L32,74 Q18,68 18,50 Q18,4 65,4 Z",
        "url(#bone)",
        INK,
        4.6,
    )
    socket = ellipse(44, 54, 14, 16, INK, turn=12) + circle(46, 56, 6, "url(#fire)") + circle(47, 54, 2.2, "#fff")
    teeth = curve("M42,84 Q65,91 88,84", INK, 4) + curve(
        "M50,78 V94 M57.5,80 V96 M65,81 V97 M72.5,80 V96 M80,78 V94", INK, 3
    )
    return alone(
        gradients(bone=("#ffffff", "#f4ecd8", "#b8a888"), fire=("#ffffa0", "#ff9c1c", "#e0340c"))
        + symbol(
            ribs
            + spine
            + head
            + both(socket)
            + shape("M65,62 L57,74 H73 Z", INK, INK, 2)
            + teeth
            + ellipse(50, 22, 17, 8, "#fff", opacity=0.8, turn=-22)
            + curve("M82,12 L88,24 L82,30 L90,40", INK, 3, 0.7)
        )
    )


# ---- Electricity


def zigzag(start, end, steps, spread, seed):
    """Points of a flash between two places."""
    lot = random.Random(seed)
    (x0, y0), (x1, y1) = start, end
    length = math.hypot(x1 - x0, y1 - y0)
    points = [start]
    for i in range(1, steps):
        part, off = i / steps, lot.uniform(-spread, spread)
        points.append(
            (x0 + (x1 - x0) * part - (y1 - y0) / length * off, y0 + (y1 - y0) * part + (x1 - x0) / length * off)
        )
    return points + [end]


def flash(start, end, steps=9, spread=20, seed=1, width=5, color="#5cc8ff"):
    path = "M" + " L".join(f"{x:.1f},{y:.1f}" for x, y in zigzag(start, end, steps, spread, seed))
    return curve(path, color, width * 3.4, 0.28) + curve(path, color, width * 1.9, 0.6) + curve(path, "#ffffff", width)


def plasma_ball(seed=1):
    """A glass globe with flashes, on its foot."""
    flashes = "".join(
        flash((65, 54), (x, y), 5, 8, seed + i, 2.2, "#ff8cf0")
        for i, (x, y) in enumerate(around(65, 54, 41, 7, math.tau * 0.13 * seed / 7))
    )
    return alone(
        gradients(globe=("#c88cff", "#5c1cac", "#1c0444"), foot=("#ffe9a0", "#d08a1c", "#5c3004"))
        + symbol(
            shape("M34,96 H96 L108,124 H22 Z", "url(#foot)", INK, 4.4)
            + circle(65, 54, 48, "url(#globe)", INK, 4.6)
            + flashes
            + circle(65, 54, 9, "#fff", "#ff8cf0", 4)
            + ellipse(46, 28, 17, 9, "#fff", opacity=0.75, turn=-32)
            + rounded(30, 92, 70, 11, 5, "url(#foot)", INK, 4)
        )
    )


def thunderbolt():
    bolt = "M78,2 L24,72 H56 L40,128 L108,50 H74 L96,2 Z"
    return alone(
        gradients(bolt=("#ffffff", "#8ce8ff", "#1c7cf0"))
        + symbol(
            circle(65, 65, 60, "url(#glow)")
            + shape(bolt, "url(#bolt)", "#0a2c8c", 6)
            + curve("M76,12 L38,64 H62", "#fff", 5, 0.9)
        )
    )


def coil(height=470):
    """It throws flashes from its ball; 130 wide, the ball's middle is at 65, 40."""
    rings = "".join(
        f'<ellipse cx="65" cy="{y}" rx="25" ry="7" fill="#e08a3c" stroke="#5c2c08" stroke-width="3"/>'
        for y in range(92, height - 70, 13)
    )
    return alone(
        gradients(ball=("#ffffff", "#a8b8d8", "#3c4c74"), foot=("#98a4c0", "#505c7c", "#20283c"))
        + (
            circle(65, 40, 62, "url(#glow)", opacity=0.6)
            + rounded(54, 60, 22, height - 110, 4, "#5c2c08", INK, 4)
            + rings
            + shape(f"M36,{height - 76} H94 L118,{height - 4} H12 Z", "url(#foot)", INK, 5)
            + ellipse(65, 78, 34, 9, "url(#foot)", INK, 4)
            + circle(65, 40, 30, "url(#ball)", INK, 5)
            + ellipse(54, 28, 10, 6, "#fff", opacity=0.9, turn=-30)
        )
    )


# ---- Nobody is in these clothes


def invisible_man():
    """Bandages, with dark glasses before nothing."""
    wraps = "".join(
        curve(
            f"M{31 + abs(y - 62) * 0.12:.0f},{y} Q65,{y + 12 * (-1) ** i} {99 - abs(y - 62) * 0.12:.0f},{y + 5}",
            "#a89c84",
            3,
            0.85,
        )
        for i, y in enumerate(range(38, 106, 11))
    )
    head = (
        shape(
            (
                "M65,27 C91,27 100,44 99,66 C99,82 96,91 86,100 Q76,108 65,108 Q54,108 44,100 C34,91 31,82 31,66 C30,44"
                " 39,27 65,27 Z"
            ),
            "#f8f0dc",
            INK,
            4,
        )
        + wraps
    )
    glasses = both(
        ellipse(48, 66, 15, 12, "#1c1430", INK, 3.6)
        + curve("M40,60 L50,58", "#9cd0ff", 4)
        + curve("M33,64 L28,60", INK, 4)
    ) + curve("M61,64 Q65,60 69,64", INK, 4)
    return alone(
        gradients(coat=("#b89c7c", "#74583c", "#342418"), felt=("#a08c74", "#5c4834", "#2c2018"))
        + symbol(
            shape("M4,127 Q5,110 42,103 L65,116 L88,103 Q125,110 126,127 Z", "url(#coat)", INK, 4.4)
            + shape("M42,103 L30,92 L50,108 L60,127 Z M88,103 L100,92 L80,108 L70,127 Z", "url(#coat)", INK, 3.6)
            + head
            + glasses
            + shape("M29,38 Q31,2 45,-2 Q60,8 70,0 Q92,-4 101,38 Z", "url(#felt)", INK, 4)
            + shape("M29,26 Q65,37 100,26 L101,40 H28 Z", "#b03030", INK, 3)
            + shape("M6,42 Q20,28 32,35 Q65,45 98,35 Q114,26 126,38 Q112,56 65,54 Q18,56 6,42 Z", "url(#felt)", INK, 4)
        )
    )
