"""Powder and Doubloons: pirates, barrels and a battle at sea."""
import math

from classic_kit import ClassicGame, film, heard, repeated, spread, swell, there_and_back
from draw import at, coin, rounded, shape, star, symbol, text
from game_files import PICK_BEFORE_WELCOME, ByDevice, Machine, option
from layouts import CREAM, GOLD, TITLE, button, label, layout, menu, node, page, plate, sprite, summary, title
from motifs import animals, around, circle, curve, ellipse, people, scenery, shine, travel, treasures
from sheets import gradients
from slot_kit import LINE_COLORS, called
from sticky_reels import glow

ZONE = "vuvuzidodir"
INK = "#240e04"
COLORS = "#ffe0a0", "#a8602c", "#3c1808"
CELL = 147, 150
PHONE, TABLET = (200, 112, 735, 450), (144, 139, 735, 450)


# ---- The symbols


def powder(part=None):
    """A barrel with a fuse. It shakes and glows when it is about to explode."""
    turn, spark = (
        (0, "")
        if part is None
        else (
            5 * math.sin(part * math.tau * 3),
            (
                f'<path d="{star(102 - 20 * part, 12 + 10 * part, 17, 6, 9)}" fill="#fff6a0" stroke="#ff7a1c"'
                ' stroke-width="3"/>'
            ),
        )
    )
    light = "" if part is None else circle(65, 70, 74, "url(#glow)", opacity=round(part, 2))
    return (
        light
        + f'<g transform="rotate({turn:.1f} 65 110)">'
        + at(65, 72, 0.86, treasures.barrel())
        + curve("M65,20 Q70,4 86,10 Q98,18 104,10", INK, 7)
        + curve("M65,20 Q70,4 86,10 Q98,18 104,10", "#e8d8a8", 3.4)
        + spark
        + symbol(rounded(8, 76, 114, 36, 8, "#8c1420", INK, 4) + text(65, 105, 32, "WILD", "url(#gold)", INK, 7))
        + "</g>"
    )


class PirateGame(ClassicGame):
    """Its wild card is a barrel."""

    def symbols(self):
        return super().symbols() | {"WildCard": powder}


def planks(seed, width=147, burnt=False):
    """Behind a symbol; 150 high."""
    wood = ("#6c3c1c", "#784424", "#643618") if not burnt else ("#3c1c0c", "#44200e", "#34180a")
    body = "".join(
        rounded(0, y * 50, width, 50, 0, wood[(y + seed) % 3], "#2c1206", 2)
        + curve(
            (
                f"M{(seed * 37 + y * 53) % 60 + 6},{y * 50 + 16} q24,-5 50,1"
                f" M{(seed * 61 + y * 29) % 70 + 14},{y * 50 + 35} q20,4 44,-1"
            ),
            "#4a2410",
            2,
            0.7,
        )
        for y in range(3)
    )
    return (
        f'<clipPath id="plank"><rect width="{width}" height="150"/></clipPath><g clip-path="url(#plank)">{body}</g>'
        + '<rect width="3" height="150" fill="#1c0a02" opacity="0.5"/>'
    )


def burnt_planks():
    hole = shape(star(73, 75, 72, 56, 15), "#ff9a2c", "#ffe27a", 4) + shape(
        star(73, 75, 63, 49, 15), "#7c140c", "#3c0804", 4
    )
    return planks(1, burnt=True) + hole + text(73, 92, 50, "WILD", "url(#gold)", INK, 10)


# ---- Films

SCALE = 0.94 * 147 / 130


def frames(name, count, size, draw):
    return there_and_back(
        f"{ZONE}/animation/{name}/%03d.png",
        1,
        count,
        [(*size, lambda part=part: swell(draw(), *size, CELL, SCALE, part / 5)) for part in range(6)],
    )


def once(name, size):
    return film(f"{ZONE}/animation/{name}/%03d.png", speed=25, repeats=False, size=size)


def dust(turn, part):
    """Sparks over a winning cell; at two thirds."""
    sparks = "".join(
        f'<path d="{star(10 + i * 41 % 80, 92 - (i * 23 + turn * 13) % 88, 3 + (i + turn) % 3 * 2, 1.4, 4)}"'
        f' fill="{("#fff", "#ffe27a")[i % 2]}" opacity="{part}"/>'
        for i in range(15)
    )
    return f'<rect width="98" height="100" fill="#ffb01e" opacity="{0.26 * part:.2f}"/>' + sparks


def explosion(step):
    """200 × 200."""
    part = step / 8
    cloud = "".join(
        circle(
            100 + 74 * part * math.cos(a) * (0.6 + 0.4 * (i % 2)),
            100 + 74 * part * math.sin(a) * (0.6 + 0.4 * (i % 3) / 2),
            12 + 22 * part,
            ("#ff7a1c", "#ffc42c", "#8c7468")[(i + (step > 4) * 2) % 3],
            opacity=round(1 - part**2, 2),
        )
        for i, a in enumerate(math.tau * k / 15 for k in range(15))
    )
    return cloud + (
        shape(star(100, 100, 34 + 60 * part, 15 + 20 * part, 11), "#fff6c0", "#ff9c1c", 4) if step < 4 else ""
    )


def frame(color):
    """Around a winning cell, of rope; at two thirds."""
    return (
        rounded(5, 5, 88, 90, 10, "none", INK, 10)
        + rounded(5, 5, 88, 90, 10, "none", color, 7)
        + rounded(5, 5, 88, 90, 10, "none", "#fff", 2).replace("/>", ' stroke-dasharray="7 6" opacity="0.8"/>')
    )


# ---- Lines: their rows from the top, and where the game shows their pictures, from the upper left corner on

LINES = [
    ((1, 1, 1, 1, 1), (122, 372, 748, 14)),
    ((0, 0, 0, 0, 0), (122, 581, 743, 14)),
    ((2, 2, 2, 2, 2), (122, 160, 748, 14)),
    ((0, 1, 2, 1, 0), (122, 551, 748, 347)),
    ((2, 1, 0, 1, 2), (122, 519, 748, 344)),
    ((0, 0, 1, 0, 0), (170, 515, 738, 163)),
    ((2, 2, 1, 2, 2), (122, 400, 748, 197)),
    ((0, 0, 1, 2, 2), (171, 515, 737, 339)),
    ((2, 2, 1, 0, 0), (171, 581, 733, 376)),
    ((1, 0, 1, 2, 1), (171, 516, 737, 313)),
    ((1, 2, 1, 0, 1), (122, 516, 749, 313)),
    ((1, 0, 1, 0, 1), (171, 550, 737, 197)),
    ((1, 2, 1, 2, 1), (171, 367, 738, 221)),
    ((0, 1, 0, 1, 0), (171, 518, 737, 166)),
    ((2, 1, 2, 1, 2), (171, 368, 737, 165)),
    ((1, 0, 0, 0, 1), (171, 517, 737, 220)),
    ((1, 2, 2, 2, 1), (117, 367, 747, 171)),
    ((0, 2, 0, 2, 0), (122, 520, 748, 312)),
    ((2, 0, 2, 0, 2), (122, 512, 751, 307)),
    ((0, 2, 2, 2, 0), (171, 515, 737, 310)),
    ((2, 0, 0, 0, 2), (171, 515, 737, 310)),
    ((0, 0, 2, 0, 0), (171, 512, 737, 308)),
    ((2, 2, 0, 2, 2), (122, 516, 737, 308)),
    ((1, 0, 2, 0, 1), (122, 515, 748, 311)),
    ((1, 2, 0, 2, 1), (122, 516, 737, 311)),
    ((0, 2, 1, 2, 0), (171, 516, 737, 312)),
    ((2, 0, 1, 0, 2), (171, 516, 737, 312)),
    ((0, 1, 1, 1, 2), (122, 516, 748, 311)),
    ((2, 1, 1, 1, 0), (122, 516, 748, 311)),
    ((1, 1, 0, 1, 2), (171, 515, 737, 310)),
]


def line_picture(rows, box, color):
    """At half its size. The reels stand at 145, 139."""
    left, top, width, height = box
    if len(set(rows)) == 1:
        points = [(0, height / 2), (width, height / 2)]
    else:
        points = [
            (145 + (reel + 0.5) * CELL[0] - left, top - 139 - (2.5 - row) * CELL[1]) for reel, row in enumerate(rows)
        ]
        points = [(0, points[0][1])] + points + [(width, points[-1][1])]
    path = "M" + " L".join(f"{x / 2:.1f},{y / 2:.1f}" for x, y in points)
    return "".join(
        f'<path d="{path}" fill="none" stroke="{stroke}" stroke-width="{line}" stroke-linejoin="round"/>'
        for stroke, line in ((INK, 6.5), (color, 4.5), ("#ffffff", 1.3))
    )


# ---- The ship's bow around the reels


def machine():
    """855 × 514: the opening is as wide as the planks beyond the outer reels."""
    outer = "M26,4 H829 Q851,4 851,26 V488 Q851,510 829,510 H26 Q4,510 4,488 V26 Q4,4 26,4 Z "
    hole = "M38,32 H817 V482 H38 Z "
    rope = (
        f'<path d="M32,26 H823 V488 H32 Z" fill="none" stroke="{INK}" stroke-width="11"/>'
        '<path d="M32,26 H823 V488 H32 Z" fill="none" stroke="#e8c88c" stroke-width="7"/>'
        '<path d="M32,26 H823 V488 H32 Z" fill="none" stroke="#9c6c34" stroke-width="7" stroke-dasharray="3 9"/>'
    )
    return (
        gradients(rim=("#d8904c", "#8c4a1c", "#4c2208"))
        + f'<path fill-rule="evenodd" d="{outer}{hole}" fill="url(#rim)" stroke="{INK}" stroke-width="6"/>'
        + rope
        + "".join(circle(x, y, 8, "url(#gold)", INK, 3) for x in (17, 838) for y in (17, 136, 257, 378, 497))
        + "".join(circle(x, y, 8, "url(#gold)", INK, 3) for x in (220, 428, 635) for y in (14, 500))
    )


def bay(game=None):
    """Palms, and ships that lie at anchor."""
    return (
        scenery.sky("morning", (568, 120))
        + scenery.clouds()
        + scenery.sea(360, light=568)
        + at(118, 320, 1.35, travel.ship())
        + at(1018, 320, 1.35, travel.ship(("#8c94b4", "#3c4264", "#141830"), ("#5c5470", "#342c48", "#1c1830")))
        + alone_sand()
        + scenery.tree(46, 600, 330, "palm")
        + scenery.tree(1096, 600, 330, "palm")
        + at(150, 552, 0.7, treasures.chest())
        + at(990, 556, 0.66, treasures.barrel())
    )


def alone_sand():
    return (
        gradients(sand=("#fff4c8", "#f5d48c", "#d8a458"))
        + f'<path d="{scenery.waves(520, 16, 900, 1)}" fill="#ffffff" opacity="0.8"/>'
        f'<path d="{scenery.waves(532, 16, 900, 1)}" fill="url(#sand)"/>'
    )


SIGNS = {"phone": (1046, 500), "tablet": (511, 640)}


def number_plate():
    return rounded(2, 2, 52, 24, 8, COLORS[2], "#ffd84a", 3) + text(28, 20, 17, "30", "url(#gold)", INK, 4)


def behind(device):
    x, y = SIGNS[device]
    name = (
        [sprite(f"{ZONE}/sign.png", (0, 0))]
        if device == "phone"
        else [
            sprite(f"{ZONE}/attrition.png", (0, 0)),
            label("Powder and Doubloons", 34, (0, 2), GOLD, font=TITLE, stroke=3),
        ]
    )
    return [node(*name, at=(x, y), tag=12)]


def front(device):
    """How many lines there are."""
    left, bottom, width, height = PHONE if device == "phone" else TABLET
    return [
        sprite(f"{ZONE}/numbers/{side}.png", (x, bottom + height + 17))
        for side, x in (("left", left + 6), ("right", left + width - 6))
    ]


def display(device):
    """What is left of the free spins; before them, what the player is to do."""
    x, y = SIGNS[device]
    prompts = "Touch a compass to see your free spins!", "Touch one again for their multiplier!"
    if device == "phone":
        return page(
            sprite(f"{ZONE}/panel.png", (x, y), tag=5),
            label(None, 17, (x, y), CREAM, width=104, tag=1),
            label(None, 25, (x, y - 42), "#ff9c8c", tag=2),
            node(tag=6),
            plate((162, 122), (x + 3, y), visible=False, tag=8),
            *(
                label(words, 19, (x + 3, y), CREAM, width=142, visible=False, tag=tag)
                for tag, words in zip((9, 10), prompts)
            ),
        )
    return page(
        plate((460, 50), (x, y), tag=5),
        label(None, 25, (x - 34, y), CREAM, tag=1),
        label(None, 27, (x + 184, y), "#ff9c8c", tag=2),
        node(tag=6),
        plate((640, 50), (x, y), visible=False, tag=8),
        *(label(words, 25, (x, y), CREAM, visible=False, tag=tag) for tag, words in zip((9, 10), prompts)),
        size=(1024, 768),
    )


# ---- The battle: pages of 2272 × 1280

SIZE = 2272, 1280
FLEET = [
    (("#e09a54", "#9c5420", "#4c2208"), ("#ffffff", "#fff0d4", "#d8b488")),
    (("#a8b0cc", "#4c5478", "#1a1e34"), ("#ff9a8a", "#d8283c", "#7c0c1c")),
    (("#d87c54", "#8c3420", "#441008"), ("#a8e0ff", "#3c94d8", "#14488c")),
    (("#c8a47c", "#7c5834", "#3c2814"), ("#c8ffa8", "#4cb04c", "#14642c")),
    (("#b484d8", "#64348c", "#2c1048"), ("#fff4a8", "#f0b83c", "#a8640c")),
    (("#8c94b4", "#3c4264", "#141830"), ("#8c8498", "#4c4458", "#241c30")),
]


def enemy(kind, touched=False):
    """220 × 220."""
    light = circle(110, 110, 108, "url(#glow)") if touched else ""
    return light + at(110, 104, 1.6, travel.ship(*FLEET[kind], swims=False))


def sinking(kind, step):
    """Into the water, which is near the lower edge."""
    part = step / 7
    return (
        '<clipPath id="above"><rect x="-60" y="-60" width="340" height="258"/></clipPath><g clip-path="url(#above)"'
        f' opacity="{1 - part ** 4:.2f}"><g transform="translate(0 {180 * part:.0f}) rotate({34 * part:.0f} 110 150)">'
        + enemy(kind)
        + "</g></g>"
        + "".join(
            circle(30 + i * 27, 196 - (i * 7 + step * 5) % 22, 7 + i % 3 * 3, "#e8fbff", "#2a98e0", 2, 0.9)
            for i in range(7)
        )
    )


def foam(step):
    """185 × 40."""
    return "".join(
        ellipse(14 + i * 18, 22 + 5 * math.sin(i * 1.4 + step), 15, 8 + (i + step) % 3, "#ffffff", opacity=0.9)
        for i in range(10)
    )


def smoke(step):
    """156 × 200; it rises and goes."""
    part = step / 9
    return "".join(
        circle(
            78 + 34 * math.sin(i * 2.1) * (0.4 + part),
            176 - 150 * part * (0.5 + i % 4 / 6),
            16 + 20 * part,
            "#5c5468" if i % 2 else "#8c8498",
            opacity=round((1 - part) * 0.85, 2),
        )
        for i in range(9)
    )


def burning(step):
    """Smoke over a hole; 160 × 160."""
    return "".join(
        circle(
            80 + 16 * math.sin(i * 1.9 + step * 0.6),
            134 - ((i * 22 + step * 16) % 120),
            10 + (i * 22 + step * 16) % 120 / 8,
            "#4c4454",
            opacity=round(0.7 - (i * 22 + step * 16) % 120 / 190, 2),
        )
        for i in range(6)
    )


def fire(step):
    """160 × 160."""

    def flame(x, height, color):
        return shape(
            (
                f"M{x - 24},134"
                f" Q{x - 30},{134 - height * 0.5} {x - 5 + 6 * math.sin(step + x)},{134 - height}"
                f" Q{x + 32},{134 - height * 0.45} {x + 24},134 Z"
            ),
            color,
            "none",
            0,
        )

    return (
        flame(60, 66 + 14 * math.sin(step * 2), "#ff6a1c")
        + flame(102, 58 - 12 * math.sin(step * 2), "#ff6a1c")
        + flame(80, 84 + 10 * math.cos(step * 2), "#ff8c1c")
        + flame(80, 50 + 8 * math.sin(step * 3), "#ffe04a")
    )


def shot(step):
    """The cannon's smoke; 287 × 200."""
    part = step / 6
    return "".join(
        circle(x, y, 20 + 26 * part, "#f4f0f8" if i % 2 else "#c8c0d4", opacity=round(0.9 * (1 - part), 2))
        for i, (x, y) in enumerate(around(143, 100, (96 * part, 66 * part), 11))
    ) + (shape(star(143, 100, 52, 20, 10), "#ffe27a", "#ff8c1c", 4) if step < 2 else "")


def ball():
    return circle(32, 32, 28, "url(#dark)", "#080a16", 4) + shine(22, 22, 8, 5)


def mate(step):
    """A monkey that jumps up and down; 308 × 231."""
    jump = 26 * abs(math.sin(math.pi * step / 5))
    return (
        at(154, 166 - jump, 0.8, animals.monkey())
        + f'<g transform="translate(154 {118 - jump:.0f})">'
        + shape("M-38,14 Q-36,-18 0,-20 Q36,-18 38,14 Q0,0 -38,14 Z", "#c8202c", INK, 4)
        + "".join(circle(x, y, 4, "#fff") for x, y in ((-18, -2), (0, -9), (18, -2)))
        + "</g>"
    )


def deck():
    """The player's own ship from behind; 1136 × 190."""
    boards_ = "".join(
        f'<path d="M{568 + (x - 568) * 0.86:.0f},64 L{x},190" stroke="#4c2208" stroke-width="3"/>'
        for x in range(-200, 1400, 62)
    )
    rail = "".join(rounded(x, 20, 15, 50, 5, "url(#oak)", INK, 3) for x in range(6, 1136, 62))
    return (
        gradients(oak=("#e8a468", "#a8602c", "#5c2c10"), floor=("#b87440", "#8c4e22"))
        + f'<path d="M0,62 H1136 V190 H0 Z" fill="url(#floor)" stroke="{INK}" stroke-width="4"/>'
        + boards_
        + rail
        + rounded(-10, 6, 1156, 22, 6, "url(#oak)", INK, 4)
    )


def gun():
    """Seen from behind; its muzzle points upwards; 110 × 200."""
    return gradients(iron=("#a8b0cc", "#4c5478", "#1a1e34")) + symbol(
        shape("M34,192 L40,26 H70 L76,192 Z", "url(#iron)", "#080a16", 5)
        + rounded(32, 12, 46, 24, 7, "url(#iron)", "#080a16", 5)
        + ellipse(55, 14, 15, 5, "#080a16")
        + "".join(rounded(34, y, 42, 9, 3, "url(#gold)", "#5d2a04", 3) for y in (76, 132))
        + circle(18, 166, 17, "#a8602c", INK, 4)
        + circle(92, 166, 17, "#a8602c", INK, 4)
        + shine(47, 100, 4, 44, 0)
    )


def hole():
    return shape(star(60, 60, 56, 30, 9), "#1c0a04", "#5c2c10", 6) + curve(
        "M30,40 L12,20 M92,44 L110,22 M86,90 L104,108", INK, 5
    )


def wheel():
    """A ship's; 180 × 180."""
    spokes = "".join(
        f'<g transform="rotate({i * 45} 90 90)">' + rounded(84, 4, 12, 172, 6, "url(#oak)", INK, 3.4) + "</g>"
        for i in range(4)
    )
    return gradients(oak=("#f0b87a", "#b06a2c", "#6a3410")) + symbol(
        spokes
        + circle(90, 90, 56, "none", INK, 22)
        + circle(90, 90, 56, "none", "#c07a3c", 15)
        + circle(90, 90, 56, "none", "#ffd84a", 3)
        + circle(90, 90, 20, "url(#gold)", INK, 4)
    )


def battle():
    return (
        scenery.sky("dusk", (568, 130))
        + scenery.clouds("#ffd8c8", "#c88ca8")
        + scenery.mountains(252)
        + scenery.sea(248, ("#5cc8e8", "#1c7cb8", "#0c3470"), 568)
    )


def far_and_near(first, places, y):
    return [node(at=(x, y), tag=first + i) for i, x in enumerate(places)]


FIELD = page(
    menu(
        *far_and_near(500, range(0, 2400, 560), 880),
        *far_and_near(520, range(280, 2700, 560), 495),
        node(at=(-260, 880), tag=540),
        node(at=(-260, 495), tag=541),
        node(at=(2540, 880), tag=542),
        node(at=(2540, 495), tag=543),
        tag=1,
    ),
    size=SIZE,
)
COUNTS = page(
    plate((430, 84), (600, 1062)),
    label("HITS PAY", 30, (490, 1062), GOLD),
    label("0", 52, (690, 1062), CREAM, tag=600),
    plate((430, 84), (1672, 1062)),
    label("LIVES", 30, (1560, 1062), GOLD),
    label("0", 52, (1760, 1062), CREAM, tag=601),
    size=SIZE,
)
SPOTS = [(420 + 205 * i, 110 + i % 3 * 45) for i in range(8)]
OWN = page(
    sprite(f"{ZONE}/deck.png", (1136, 0), anchor=(0.5, 0), scale=(2.56, 1.35)),
    *(
        sprite(f"{ZONE}/hole.png", (x, 84), scale=(1.6, 1), visible=False, tag=840 + i)
        for i, x in enumerate((820, 1470, 560, 1720))
    ),
    *(node(at=place, tag=820 + i) for i, place in enumerate(SPOTS)),
    sprite(f"{ZONE}/gun.png", (1136, 130), scale=1.4, tag=800),
    node(at=(1500, 300), tag=801),
    size=SIZE,
)
CHOICE = page(
    plate((1500, 760), (1136, 590)),
    title("Man the guns!", (1136, 860), size=112),
    label(f"{ZONE}_battle_rules", 46, (1136, 715), width=1300),
    menu(*(button(f"{ZONE}/wheel", (696 + 440 * i, 430), states=(), scale=1.7, tag=900 + i) for i in range(3)), tag=1),
    *(
        sprite(f"{ZONE}/lantern.png", (x, 960), anchor=(0.5, 1), scale=1.6, tag=tag)
        for x, tag in ((480, 920), (1792, 922))
    ),
    sprite(f"{ZONE}/ship_small.png", (1136, 1010), scale=1.3, tag=921),
    size=SIZE,
)
SUMMARY = summary(700, 701, 702, 704)
RESULT = page(*SUMMARY.children, label("{firstName}, you have sunk {ships} ships!", 22, (568, 410), "#ffd8a8"))
BONUS = layout(
    (
        "The battle. Its pages are the sea, the enemies' places, nothing, what counts, the"
        " player's own ship,\n# the wheels and the summary."
    ),
    page(sprite(f"{ZONE}_battle.png", (1136, 640), scale=2.5), size=SIZE),
    FIELD,
    page(size=SIZE),
    COUNTS,
    OWN,
    CHOICE,
    RESULT,
    size=SIZE,
)

PRIZES = 5, 5, 8, 8, 10, 10, 15, 15, 20, 25, 30, 50
STEPS = [
    {
        "Decision": "Pick",
        "Options": [option(1 + i, "Selection", lives, 1, name=f"Lives{lives}") for i, lives in enumerate((2, 3, 4))],
    },
    {
        "Decision": "Row",
        "Options": (
            [option(10 + i, "Multiplier", prize, 2, name=f"Ship{prize}") for i, prize in enumerate(PRIZES)]
            + [option(30, "ExtraStrikes", 1, 1, name="Rum")]
            + [option(31 + i, "Strike", 0, 2, name="Miss") for i in range(8)]
        ),
    },
]


# ---- Loading, and the popup of large wins


def porthole():
    """1520 × 640, as wide as long phones: all but the round window."""
    return (
        '<g transform="translate(192 0)">'
        '<path fill-rule="evenodd" d="M-900,-9 H2036 V649 H-900 Z M568,70 A266,266 0 1 0 568.1,70 Z" fill="#4c2410"/>'
        + "".join(
            f'<path d="M-900,{y} H2036" stroke="#34160a" stroke-width="4" opacity="0.6"/>'
            for y in (70, 160, 250, 340, 430, 520, 610)
        ).replace("<path", '<path clip-path="url(#wall)"')
        + '<clipPath id="wall"><path clip-rule="evenodd" d="M-900,0 H2036 V640 H-900 Z'
        ' M568,70 A266,266 0 1 0 568.1,70 Z"/>'
        "</clipPath>"
        + circle(568, 336, 272, "none", INK, 40)
        + circle(568, 336, 272, "none", "#e8a83c", 30)
        + circle(568, 336, 262, "none", "#fff0a8", 5)
        + "".join(circle(x, y, 10, "url(#gold)", INK, 4) for x, y in around(568, 336, 272, 12))
        + rounded(474, 512, 188, 78, 18, COLORS[2], "#ffd84a", 5)
        + "</g>"
    )


def swell_of_waves(step):
    """470 × 100, before the ship."""
    return gradients(water=("#a8ecff", "#2a98e0", "#0c4a8c")) + shape(
        "M0,60 "
        + " ".join(f"Q{x + 20},{30 + 16 * ((x // 40 + step) % 3)} {x + 40},60" for x in range(0, 480, 40))
        + " V100 H0 Z",
        "url(#water)",
        "#0c4a8c",
        4,
    )


def loot():
    """1000 × 620: a treasure on a banner."""
    return (
        circle(500, 330, 300, "url(#glow)")
        + at(500, 300, 3.2, treasures.chest())
        + gradients(cloth=("#ff8a7a", "#c8182c", "#6c0414"))
        + shape(
            "M110,300 L210,290 V400 L110,420 L150,356 Z M890,300 L790,290 V400 L890,420 L850,356 Z",
            "url(#cloth)",
            INK,
            7,
        )
        + shape("M170,240 Q500,184 830,240 V360 Q500,304 170,360 Z", "url(#cloth)", INK, 8)
        + text(500, 306, 92, "MEGA WIN", "url(#gold)", INK, 14)
        + rounded(310, 330, 380, 84, 20, COLORS[2], "#ffd84a", 6)
    )


def doubloon(side):
    return f'<g transform="translate({16 * side} 0) scale({1 - 0.5 * side} 1)">{coin(64)}</g>'


LOADING = {
    f"{ZONE}_preload_background.png": (
        1136,
        640,
        lambda: scenery.sky("day", (568, 190)) + scenery.clouds() + scenery.sea(330, light=568),
    ),
    f"{ZONE}_preload_ship.png": (260, 260, lambda: at(130, 130, 2, travel.ship())),
    f"{ZONE}_preload_mask.png": (1520, 640, porthole),
} | {f"{ZONE}_preload_wave_{i + 1}.png": (470, 100, lambda i=i: swell_of_waves(i)) for i in range(3)}
POPUP = {f"{ZONE}_mega_win_background.png": (1000, 620, loot)} | {
    f"{ZONE}_mega_win_coin_{i}.png": (64, 64, lambda i=i: doubloon(i)) if i < 2 else f"{ZONE}_mega_win_coin_{i % 2}.png"
    for i in range(10)
}
BATTLE = {
    f"ship_{i}/ship_{i}_1{ending}.png": (220, 220, lambda i=i, touched=touched: enemy(i - 1, touched))
    for i in range(1, 7)
    for ending, touched in (("", False), ("_", True))
} | {"core.png": (64, 64, ball)}
BATTLE |= {
    name: picture
    for kind in (1, 2)
    for name, picture in repeated(
        f"ship_down/Ship_{kind}_000%02d.png",
        0,
        25,
        [(220, 220, lambda step=step, kind=kind: sinking(kind - 1, step)) for step in range(8)],
    ).items()
}
BATTLE |= repeated(
    "foam/foam_000%02d.png", 0, 6, [(185, 40, lambda step=step: foam(step)) for step in range(3)]
) | repeated("smoke_1/smoke_1__000%02d.png", 0, 54, [(156, 200, lambda step=step: smoke(step)) for step in range(9)])
BATTLE |= repeated(
    "burning_r/ShipSmouldering_00%02d.png", 1, 18, [(160, 160, lambda step=step: burning(step)) for step in range(6)]
) | repeated(
    "fire_r/shipBlastPNGAnim_00%02d.png", 1, 6, [(160, 160, lambda step=step: fire(step)) for step in range(3)]
)
BATTLE |= repeated(
    "cannon_r/canon_00%02d.png", 10, 7, [(287, 200, lambda step=step: shot(step)) for step in range(7)]
) | spread(
    "Monkey_r/Monkey_000%02d.png",
    0,
    [frame // 2 % 5 if frame < 50 else 0 for frame in range(90)],
    [(308, 231, lambda step=step: mate(step)) for step in range(5)],
)

CLICK = "button_click"
SOUNDS = {
    "betPlus": CLICK,
    "betMinus": CLICK,
    "autoplayRoundsPlusMinus": CLICK,
    "payTable": CLICK,
    "payTableBack": CLICK,
    "payTableNextButton": CLICK,
    "payTablePreviousButton": CLICK,
    "bonus": "Gift_Free_Rounds",
    "scatter": "Gift_Free_Rounds",
    "goingCrazyMode": "slots_suspense",
    "megaWin": "Gift_Level_Up",
    "allWinningLines": "slots_win",
    "scatterSummary": "Gift_Level_Up",
    "stopReel": "slots_reel_stop",
    "wildExplosion": "firework_bang",
    "selectCompass": "SB_collect",
    "stopAutoPlay": CLICK,
    "iconWin_Captain": "slots_win",
    "iconWin_Pirate Lady": "QZ_congrats",
    "iconWin_Parrot": "SB_bellring",
    "iconWin_Treasure": "coins",
    "iconWin_Rum": "DB_winning_line",
} | {f"iconWin_Icon{i}": "slots_win" for i in range(1, 6)}
BATTLE_SOUNDS = {
    "chooseWheel": CLICK,
    "monkeyShouts": "SB_startspin",
    "fire": "firework_bang",
    "hitShipAndShipDrowns": "coins",
    "monkeyHappy": "QZ_congrats",
    "shipFiresBack": "firework_bang",
    "gettingHitByEnemyShip": "SB_slot_bounce",
    "monkeyAffraid": "DB_stop_daily_bonus",
    "summary": "Gift_Level_Up",
}
RULES = ("Icon10", "Captain"), ("Icon9", "Pirate Lady"), ("Icon8", "Parrot"), ("Icon7", "Treasure"), ("Icon6", "Rum")


def rum():
    return treasures.potion(("#ffd88a", "#d8782c", "#7c2c08"), INK)


GAME = PirateGame(
    "VuvuzidOdir",
    "Powder and Doubloons",
    COLORS,
    [people.pirate, people.pirate_lady, animals.parrot, treasures.chest, rum],
    zone=ZONE,
    icon_size=(166, 174),
    cell=CELL,
    letters=5,
    sign_lines=("Powder", "and", "Doubloons"),
    films={},
    wild=treasures.barrel,
    scatter=treasures.compass,
    bonus=treasures.cannon,
    scene=bay,
    icon=people.pirate,
    backgrounds={"battle": battle},
    loading=LOADING,
    room={"phone": (1130, 640)},
    machine=Machine(
        lines=[list(rows) for rows, _ in LINES],
        box=PHONE,
        tablet=TABLET,
        draws_lines=True,
        behind=behind,
        front=front,
        display=display,
        scene_scale=1.12,
    ),
    pictures=frames("Icon6", 27, (151, 164), rum)
    | frames("Icon7", 18, (182, 194), treasures.chest)
    | frames("Icon8", 29, (151, 199), animals.parrot)
    | frames("Icon9", 47, (249, 201), people.pirate_lady)
    | frames("Icon10", 13, (163, 199), people.pirate)
    | frames("Bonus", 11, (172, 206), lambda: GAME.symbols()["Bonus"]())
    | frames("Scatter", 40, (198, 198), lambda: GAME.symbols()["Scatter"]())
    | repeated(
        f"{ZONE}/animation/WildCard/%02d.png",
        1,
        24,
        [(166, 174, lambda i=i: at(83, 87, SCALE, powder(i / 11))) for i in range(12)],
    )
    | repeated(f"{ZONE}/animation/Explosion/%03d.png", 1, 23, [(200, 200, lambda i=i: explosion(i)) for i in range(9)])
    | repeated(
        f"{ZONE}/animation/MagicDust/begin/%02d.png",
        1,
        19,
        [(98, 100, lambda i=i: dust(i, (i + 1) / 5)) for i in range(5)],
    )
    | repeated(
        f"{ZONE}/animation/MagicDust/continue/%02d.png",
        1,
        15,
        [(98, 100, lambda i=i: dust(i + 5, 1)) for i in range(5)],
    )
    | repeated(
        f"{ZONE}/animation/GoingCrazy/begin/%02d.png",
        1,
        11,
        [
            (116, 348, lambda i=i: f'<g opacity="{(i + 1) / 5}">{glow((116, 348), (104, 330), "#ff9a1e", i)}</g>')
            for i in range(4)
        ],
    )
    | repeated(
        f"{ZONE}/animation/GoingCrazy/continue/%02d.png",
        1,
        3,
        [(116, 348, lambda i=i: glow((116, 348), (104, 330), "#ff9a1e", i)) for i in range(3)],
    )
    | {
        f"{ZONE}/line/{i + 1:02}.png": (
            round(box[2] / 2),
            round(box[3] / 2),
            lambda rows=rows, box=box, i=i: line_picture(rows, box, LINE_COLORS[i % 10]),
        )
        for i, (rows, box) in enumerate(LINES)
    }
    | {
        f"{ZONE}/frame/{i + 1:02}.png": (
            (98, 100, lambda i=i: frame(LINE_COLORS[i])) if i < 10 else f"{ZONE}/frame/{i % 10 + 1:02}.png"
        )
        for i in range(30)
    }
    | {
        f"{ZONE}/substrate/{reel}, {row}.png": (
            (147, 150, lambda row=row: planks(row)) if reel == 0 else f"{ZONE}/substrate/0, {(reel + row) % 3}.png"
        )
        for reel in range(5)
        for row in range(3)
    }
    | {
        f"{ZONE}/substrate/{side}, {row}.png": (width, 150, lambda row=row, width=width: planks(row, width))
        for side, width in (("left", 23), ("right", 21))
        for row in range(3)
    }
    | {
        f"{ZONE}/WildCardActivated.png": (147, 150, burnt_planks),
        f"{ZONE}/machine.png": (855, 514, machine),
        f"{ZONE}/attrition.png": (540, 57, lambda: rounded(4, 4, 532, 49, 20, COLORS[2], "#ffd84a", 5)),
        f"{ZONE}/numbers/left.png": (56, 28, number_plate),
        f"{ZONE}/numbers/right.png": f"{ZONE}/numbers/left.png",
        f"{ZONE}/scatterArrow.png": (
            53,
            70,
            lambda: shape("M18,4 H35 V36 H49 L26.5,66 L4,36 H18 Z", "url(#gold)", INK, 5),
        ),
        f"{ZONE}/deck.png": (1136, 190, deck),
        f"{ZONE}/gun.png": (110, 200, gun),
        f"{ZONE}/hole.png": (120, 120, hole),
        f"{ZONE}/wheel.png": (180, 180, wheel),
        f"{ZONE}/lantern.png": (
            130,
            130,
            lambda: circle(65, 70, 60, "url(#glow)")
            + symbol(
                curve("M65,0 V24", INK, 6)
                + shape("M40,36 Q65,14 90,36 Z M44,104 H86 L80,118 H50 Z", "url(#gold)", INK, 4)
                + rounded(44, 36, 42, 68, 6, "#ffd86a", INK, 4)
                + circle(65, 74, 13, "#fff6c0")
            ),
        ),
        f"{ZONE}/ship_small.png": (130, 130, travel.ship),
    },
    more_sheets={"fleet": BATTLE, "popup": POPUP},
    weights={"WildCard": 3.3},
    bonus_steps=STEPS,
    files={"bonus.ccbi": BONUS},
    settings={
        "Game": {
            "RoundCompletionActionSequence": PICK_BEFORE_WELCOME,
            "AtlasDescriptorTags": [ZONE, f"{ZONE}_popup", "treasure"],
            "Audio": {
                "sound for icon win": f"{ZONE}_iconWin_%s.wav",
                "music for ambiance": f"{ZONE}_ambiance.mp3",
                "music for going crazy mode": f"{ZONE}_backgroundMusicGoingCrazy.mp3",
                "sound for stop autoplay": f"{ZONE}_stopAutoPlay.wav",
            },
        },
        "Bonus": {"AtlasDescriptorTags": ["general", ZONE, f"{ZONE}_fleet"]},
    },
    texts={
        f"{ZONE}_battle_rules": (
            "One of the wheels is yours: it says how often the enemy may hit you. Then touch the ships to shoot."
        ),
        f"{ZONE}_bonus_miss_title": "MISS!",
    },
    sounds={f"{ZONE}_{name}.wav": f"{file}.wav" for name, file in SOUNDS.items()}
    | {f"{ZONE}BonusGame_{name}.wav": f"{file}.wav" for name, file in BATTLE_SOUNDS.items()}
    | {
        f"{ZONE}_backgroundMusicRoundNormal.mp3": "Music/rounds_3.ogg",
        f"{ZONE}_backgroundMusicRoundFree.mp3": "Music/free_rounds.ogg",
        f"{ZONE}_backgroundMusicGoingCrazy.mp3": "Music/rounds_4.ogg",
        f"{ZONE}BonusGame_mainTheme.mp3": "Music/bonus_game.ogg",
        f"{ZONE}_ambiance.mp3": "Music/rounds_2.ogg",
    },
    server={
        "Symbols": called(RULES),
        "Features": {
            "FreeRounds": {"Picks": {"Rounds": [5, 8, 10], "Multipliers": [2, 3, 4], "Status": 1}},
            "Powder": {
                "Kind": "ChangingCells",
                "Trigger": "WildCard",
                "Needed": 1,
                "Where": "Neighbours",
                "Count": [1, 2],
                "Into": "WildCard",
                "Chance": 0.15,
            },
        },
    },
    symbol_size=(166, 174),
    animations={
        f"Icon{i}": once(f"Icon{i}", size)
        for i, size in ((6, (151, 164)), (7, (182, 194)), (8, (151, 199)), (9, (249, 201)), (10, (163, 199)))
    }
    | {
        "Bonus": film(f"{ZONE}/animation/Bonus/%03d.png", speed=1 / 0.09, size=(172, 206)),
        "Scatter": once("Scatter", (198, 198)),
    },
    mist=191,
    high_rules=[],
    look={
        "Margins": {"Below": 30, "Above": ByDevice(50, 92)},
        "Bonus": {"Seconds": 1.8},
        "Scatter": {"Seconds": 2},
        "Anticipation": {
            "StoppingGap": 2,
            "Foreground": film(f"{ZONE}/animation/GoingCrazy/continue/%02d.png", speed=1 / 0.09),
            "ForegroundScale": (1.05, 1.03),
        },
        "Lines": {"SecondsTogether": 0.6, "Fade": 0.05},
        "WinPopups": {"Mega": 15, "Fade": 0.5},
        "MusicOfNormalRounds": [f"{ZONE}_backgroundMusicRoundNormal.mp3"],
        "MusicOfFreeRounds": f"{ZONE}_backgroundMusicRoundFree.mp3",
    },
    audio=heard(
        f"{ZONE}_%s.wav",
        {
            "increase lines": "betPlus",
            "decrease lines": "betMinus",
            "increase autoplay rounds count": "autoplayRoundsPlusMinus",
            "decrease autoplay rounds count": "autoplayRoundsPlusMinus",
            "open pay table": "payTable",
            "close pay table": "payTableBack",
            "pay table's next button": "payTableNextButton",
            "pay table's previous button": "payTablePreviousButton",
            "stop reel": "stopReel_%d",
            "going crazy reel": "goingCrazyMode",
            "all lines animation": "allWinningLines",
            "mega win": "megaWin",
            "bonus win": "bonus",
            "scatter win": "scatter",
            "scatter summary pop-up": "scatterSummary",
        },
    ),
    rules=(
        (
            "WildCard",
            (
                "The powder barrel stands for every symbol but those on their signs. It explodes, and may turn those"
                " around it into wild cards."
            ),
        ),
        (
            "Scatter",
            "Three compasses anywhere bring free spins. Touch one to see how many, and again for their multiplier.",
        ),
        ("Bonus", "Three cannons anywhere lead into the battle."),
    ),
)
