"""Sweets and cakes."""
import math

from draw import at, ball, rounded, shape, symbol
from motifs import circle, curve, on_circle, scenery, shine
from sheets import alone, gradients

DARK = "#4a1030"


def sprinkles(places):
    colors = "#43c8ff", "#ffe12e", "#8cf04a", "#ff5f9e", "#ffffff"
    return "".join(
        f'<path d="M{x - 4},{y} L{x + 4},{y + 2}" stroke="{colors[i % 5]}" stroke-width="5" stroke-linecap="round" '
        f'transform="rotate({i * 57} {x} {y})"/>'
        for i, (x, y) in enumerate(places)
    )


def cupcake():
    cup = "".join(
        f'<path d="M{32 + i * 13},78 L{38 + i * 10.5:.0f},121" stroke="#b0246b" stroke-width="4" opacity="0.6"/>'
        for i in range(6)
    )
    return gradients(cream=("#ffffff", "#ffd7ec", "#ff8cc4"), paper=("#ff9ad0", "#e0408c", "#8c1258")) + symbol(
        shape("M24,74 H106 L95,124 H35 Z", "url(#paper)", DARK, 4)
        + cup
        + shape(
            (
                "M20,76 Q8,58 28,50 Q28,32 46,34 Q50,16 66,16 Q84,16 86,34 Q104,34 102,50 Q122,58 110,76 Q96,88 84,78 "
                "Q74,90 64,79 Q52,90 44,78 Q30,88 20,76 Z"
            ),
            "url(#cream)",
            DARK,
            4,
        )
        + sprinkles(((40, 56), (58, 44), (78, 50), (92, 62), (62, 64), (46, 70), (82, 70)))
        + shine(48, 42, 9, 5)
        + ball(66, 16, 12, "redBall", "#5c000c")
    )


def donut():
    return gradients(dough=("#ffe0a0", "#e0a04a", "#8a4f14"), icing=("#ffb0e0", "#f0559f", "#a81868")) + symbol(
        '<circle cx="65" cy="66" r="58" fill="url(#dough)" stroke="#4a2406" stroke-width="4"/>'
        + shape(
            (
                "M65,14 Q104,16 112,52 Q120,78 100,94 Q92,112 74,106 Q58,120 44,106 Q22,104 20,82 Q4,62 22,42 Q32,16"
                " 65,14 Z"
            ),
            "url(#icing)",
            DARK,
            4,
        )
        + '<circle cx="65" cy="64" r="20" fill="#3a0a2c" stroke="#8a4f14" stroke-width="6"/>'
        + sprinkles(
            (
                (40, 38),
                (62, 26),
                (88, 34),
                (100, 58),
                (94, 82),
                (70, 96),
                (44, 92),
                (30, 68),
                (34, 50),
                (82, 50),
                (48, 78),
            )
        )
        + shine(46, 28, 12, 6)
    )


def ice_cream():
    lines = "".join(
        f'<path d="M{38 + i * 13},70 L{54 + i * 9},122 M{92 - i * 13},70 L{76 - i * 9},122" stroke="#8a4f14" '
        'stroke-width="2.5" opacity="0.7"/>'
        for i in range(4)
    )
    return gradients(
        cone=("#ffe0a0", "#e0a04a", "#a8641c"),
        mint=("#e6fff0", "#8cf0c0", "#2aa87a"),
        berry=("#ffe0f0", "#ff8cc4", "#d03a86"),
    ) + symbol(
        shape("M32,66 H98 L68,127 Q65,130 62,127 Z", "url(#cone)", "#4a2406", 4)
        + lines
        + '<circle cx="46" cy="50" r="25" fill="url(#mint)" stroke="#0c5c40" stroke-width="4"/>'
        '<circle cx="84" cy="50" r="25" fill="url(#berry)" stroke="#7a1450" stroke-width="4"/>'
        '<circle cx="65" cy="28" r="24" fill="url(#yellowBall)" stroke="#a86a00" stroke-width="4"/>'
        + shape("M24,62 Q32,78 44,68 Q56,82 66,68 Q78,82 88,68 Q100,78 106,62 Z", "url(#berry)", "#7a1450", 3)
        + shine(56, 18, 9, 5)
        + shine(38, 42, 6, 4)
        + shine(78, 42, 6, 4)
    )


def lollipop():
    swirl = "".join(
        f'<path d="M65,48 Q{on_circle(65, 48, 26, a)}'
        f" {65 + 44 * math.cos(a + 0.9):.1f},{48 + 44 * math.sin(a + 0.9):.1f} L{on_circle(65, 48, 44, a + 1.42)}"
        f' Q{on_circle(65, 48, 26, a + 0.52)} 65,48 Z" fill="{color}"/>'
        for i, color in enumerate(("#ff3f86", "#ffb21e", "#35b51f", "#2f9ce8", "#9b34e0", "#ed1c24"))
        for a in (math.tau * i / 6,)
    )
    return symbol(
        '<path d="M65,88 V126" stroke="#5c3a20" stroke-width="13" stroke-linecap="round"/>'
        '<path d="M65,88 V126" stroke="#fffdf4" stroke-width="8" stroke-linecap="round"/>'
        '<circle cx="65" cy="48" r="45" fill="#fffdf4"/>'
        + swirl
        + f'<circle cx="65" cy="48" r="45" fill="none" stroke="{DARK}" stroke-width="4"/>'
        + shine(46, 26, 14, 7)
        + shape("M65,94 Q44,82 38,94 Q40,108 65,98 Q90,108 92,94 Q86,82 65,94 Z", "url(#red)", "#5c000c", 3)
    )


def sweet():
    return gradients(wrap=("#d5fbff", "#43c8ff", "#0a5fd0")) + symbol(
        shape(
            "M40,65 L8,38 Q16,52 6,64 Q16,76 8,94 Z M90,65 L122,38 Q114,52 124,64 Q114,76 122,94 Z",
            "url(#wrap)",
            "#0a3070",
            4,
        )
        + (
            '<circle cx="65" cy="65" r="36" fill="url(#wrap)" stroke="#0a3070" stroke-width="4"/>'
            '<path d="M42,40 Q66,60 50,97 M65,30 Q88,62 72,100 M86,38 Q106,64 92,88" fill="none" stroke="#fff" '
            'stroke-width="8" opacity="0.8"/>'
        )
        + shine(50, 46, 10, 6)
    )


def cookie():
    chips = "".join(
        f'<circle cx="{x}" cy="{y}" r="{r}" fill="#4a1f08"/>'
        for x, y, r in ((40, 42, 8), (70, 34, 7), (94, 56, 8), (56, 66, 9), (84, 84, 8), (48, 94, 7), (30, 70, 6))
    )
    return gradients(crust=("#ffe0a0", "#d9963f", "#8a4f14")) + symbol(
        '<circle cx="65" cy="65" r="56" fill="url(#crust)" stroke="#4a2406" stroke-width="4"/>'
        + chips
        + shine(44, 26, 12, 6)
    )


def cake():
    return gradients(sponge=("#fff3c0", "#f0b85a"), berries=("#ff8cc4", "#c2246b")) + symbol(
        shape("M14,62 L84,30 Q112,36 118,58 L118,104 L14,116 Z", "url(#sponge)", DARK, 4)
        + '<path d="M16,88 L117,78" stroke="url(#berries)" stroke-width="11"/>'
        + shape(
            "M12,62 L84,28 Q114,34 120,58 Q112,74 102,62 Q94,80 82,66 Q72,84 58,68 Q46,84 34,68 Q22,80 12,62 Z",
            "url(#berries)",
            DARK,
            4,
        )
        + ball(78, 30, 14, "redBall", "#5c000c")
        + shine(46, 54, 9, 4)
    )


# ---- Scenes


def gingerbread(x, base, width, height, wall, icing, door):
    """A house with icing on its roof and sweets on its walls. The place is its left lower corner."""
    top, middle = base - height, x + width / 2
    roof = f"M{x - 22},{top + 10} L{middle},{top - width * 0.62:.0f} L{x + width + 22},{top + 10}"
    drops = "".join(f" q{-width * 0.06:.0f},{26 + i % 2 * 14} {-width * 0.1:.1f},0" for i in range(10))

    def window(wx):
        return (
            rounded(wx, top + 34, 42, 48, 20, "#fff0a0", DARK, 4)
            + curve(f"M{wx + 21},{top + 36} v44 M{wx + 3},{top + 58} h36", DARK, 3)
            + curve(f"M{wx - 6},{top + 86} h54", "#fff", 9)
            + curve(f"M{wx + 9},{top + 56} l8,-12", "#fff", 4)
        )

    bricks = "".join(
        curve(f"M{x + 14 + i * 57 % (width - 50)},{top + 100 + i * 31 % (height - 120)} h22", DARK, 3, 0.22)
        for i in range(9)
    )
    return alone(
        gradients(wall=wall, icing=icing, door=door)
        + rounded(x, top, width, height, 6, "url(#wall)", DARK, 5)
        + bricks
        + window(x + width * 0.13)
        + window(x + width * 0.87 - 42)
        + shape(f"M{middle - 28},{base} V{base - 84} a28,28 0 0 1 56,0 V{base} Z", "url(#door)", DARK, 4.4)
        + circle(middle + 15, base - 46, 5, "#ffd84a", DARK, 2)
        + circle(middle, base - 86, 11, "#fff0a0", DARK, 3)
        + shape(f"{roof} h{-width * 0.02:.0f}{drops} Z", "url(#icing)", DARK, 5)
        + curve(f"M{middle - 12},{top - width * 0.5:.0f} L{x + 8},{top - 8}", "#fff", 7, 0.55)
        + "".join(
            circle(middle + dx * width, top + dy * width, 9, color, DARK, 3)
            for dx, dy, color in (
                (0, -0.4, "#ff4a6a"),
                (-0.17, -0.22, "#ffd23a"),
                (0.17, -0.22, "#3ac0f0"),
                (0, -0.14, "#7ad84a"),
                (-0.33, -0.06, "#b06af0"),
                (0.33, -0.06, "#ff8a3a"),
            )
        )
    )


def candy_cane(x, base, height, flip=False):
    path = f"M0,0 V{-height} a24,24 0 0 1 48,0 v10"
    stripes = f'<path d="{path}" fill="none" stroke="#f0304a" stroke-width="15" stroke-dasharray="13 15"/>'
    return (
        f'<g transform="translate({x} {base}) scale({-1 if flip else 1} 1)">{curve(path, DARK, 25)}'
        f'{curve(path, "#fff", 16)}{stripes}</g>'
    )


def street(game=None):
    """Houses of gingerbread along a road of icing."""
    cake, berry, mint, lemon = (
        ("#ffe8c0", "#f0b878", "#c07a3c"),
        ("#ffe4f2", "#ffa8d0", "#e060a0"),
        ("#e4fff0", "#a4ecc8", "#4cb488"),
        ("#fffbd8", "#ffe48a", "#e8ac3c"),
    )
    red, white, violet, blue = (
        ("#ff9ab0", "#e8305c", "#8c0c34"),
        ("#ffffff", "#ffe8f4", "#e8b0d0"),
        ("#dcb0ff", "#9048e0", "#481090"),
        ("#b0ecff", "#3aa4f0", "#0c4ca4"),
    )
    road = shape(
        "M470,470 Q560,440 660,470 Q760,560 900,640 H220 Q390,560 470,470 Z", "#fff4fa", "#e090c0", 5
    ) + "".join(
        circle(x, y, r, c, DARK, 2.4)
        for x, y, r, c in (
            (520, 520, 8, "#ff5a7a"),
            (610, 500, 6, "#ffd23a"),
            (660, 560, 10, "#3ac0f0"),
            (450, 580, 10, "#7ad84a"),
            (560, 590, 11, "#b06af0"),
            (740, 606, 11, "#ff8a3a"),
        )
    )
    return (
        scenery.sky("magic", (568, 130))
        + "".join(
            scenery.cloud(x, y, size, "#ffe8f8", "#f090d0", 0.85)
            for x, y, size in ((240, 100, 0.8), (860, 80, 0.7), (420, 190, 0.5), (1040, 210, 0.6), (90, 200, 0.6))
        )
        + scenery.hills(400, ("#ffc8e8", "#e87cc0", "#a43c94"), 1, 20)
        + gingerbread(322, 470, 110, 110, lemon, violet, blue)
        + gingerbread(704, 470, 110, 110, cake, blue, red)
        + scenery.hills(462, ("#b8f8d8", "#5cd0a0", "#1c8474"), 3, 10)
        + road
        + gingerbread(150, 540, 150, 170, mint, red, violet)
        + gingerbread(836, 540, 150, 170, berry, violet, blue)
        + gingerbread(-36, 584, 180, 250, cake, white, red)
        + gingerbread(992, 584, 180, 250, lemon, red, violet)
        + candy_cane(166, 600, 110)
        + candy_cane(970, 600, 110, True)
        + at(300, 560, 0.8, lollipop())
        + at(836, 560, 0.8, lollipop())
        + scenery.grass(570, "#d8ffe8", 24)
    )


def jar(x, base, colors):
    balls = "".join(
        circle(
            x - 19 + i % 4 * 13 + i // 4 % 2 * 4,
            base - 9 - i // 4 * 12,
            8,
            colors[(i * 5 + i // 4) % len(colors)],
            DARK,
            1.8,
        )
        for i in range(16)
    )
    return (
        rounded(x - 33, base - 78, 66, 78, 17, "#f4fbff", DARK, 4).replace("/>", ' fill-opacity="0.55"/>')
        + balls
        + curve(f"M{x - 22},{base - 64} v42", "#fff", 6, 0.85)
        + rounded(x - 27, base - 92, 54, 18, 7, "url(#gold)", DARK, 3.6)
        + circle(x, base - 96, 7, "#ff4a6a", DARK, 3)
    )


def shop(game=None):
    """Its shelves, its window, and a counter for what is to be tasted."""
    red, blue, green, mixed = (
        ("#ff4a6a", "#ff9ab0"),
        ("#3ab0f0", "#a8e4ff"),
        ("#6ad04a", "#d0f4a0"),
        ("#ff5a7a", "#ffd23a", "#3ac0f0", "#b06af0"),
    )
    wall = "".join(f'<rect x="{x}" width="44" height="640" fill="#fff" opacity="0.26"/>' for x in range(0, 1136, 88))

    def shelf(x, y):
        return rounded(x, y, 238, 18, 5, "url(#wood)", DARK, 4) + "".join(
            shape(f"M{x + dx},{y + 18} v26 q20,-4 24,-26 Z", "url(#wood)", DARK, 3.4) for dx in (22, 190)
        )

    shelves = "".join(shelf(x, y) for x in (-8, 906) for y in (226, 372)) + "".join(
        jar(x + dx, y, colors)
        for x in (-8, 906)
        for y, row in ((226, (red, mixed, blue)), (372, (green, red, mixed)))
        for dx, colors in zip((44, 119, 194), row)
    )
    view = (
        (
            '<clipPath id="pane"><path d="M300,430 V250 Q300,92 568,92 Q836,92 836,250 V430 Z"/></clipPath>'
            '<g clip-path="url(#pane)"><g transform="translate(170 40) scale(0.7)">'
        )
        + street()
        + "</g></g>"
    )
    frame = (
        shape("M300,430 V250 Q300,92 568,92 Q836,92 836,250 V430 Z", "none", DARK, 22)
        + shape("M300,430 V250 Q300,92 568,92 Q836,92 836,250 V430 Z", "none", "url(#gold)", 12)
        + curve("M568,98 V430", DARK, 14)
        + curve("M568,98 V430", "#ffd24a", 7)
    )
    scallops = "".join(
        shape(f"M{x},56 h72 v44 q-36,40 -72,0 Z", "#ff5a8c" if i % 2 else "#fffafc", DARK, 4)
        for i, x in enumerate(range(-8, 1140, 72))
    )
    drops = "".join(f" q-20,{30 + i % 3 * 14} -40,0" for i in range(29))
    counter = (
        rounded(-20, 486, 1180, 180, 0, "url(#wood)", DARK, 5)
        + "".join(
            rounded(x, 548, 150, 110, 12, "#ffc8e0", DARK, 4) + rounded(x + 10, 558, 130, 90, 8, "none", "#fff", 4)
            for x in range(16, 1120, 190)
        )
        + shape(f"M-20,470 H1156 V500{drops} Z", "#fffafd", DARK, 5)
        + curve("M0,482 H1136", "#ffb8dc", 5)
    )
    return (
        gradients(paper=("#ffdcee", "#ffa8d0", "#e87cb0"), wood=("#ffd8a4", "#d8904c", "#94501c"))
        + '<rect width="1136" height="640" fill="url(#paper)"/>'
        + wall
        + alone(view)
        + frame
        + shelves
        + scallops
        + counter
    )
