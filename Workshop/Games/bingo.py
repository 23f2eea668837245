"""Fairy Bingo: two fairies watch a machine that draws balls for up to eight cards, and dwarfs keep more balls on
shelves."""
import math
from functools import partial

from control_bars import bar_with
from draw import at, ball, headline, rounded, shape, star, symbol, text
from game_files import BELL, CHEER, CLICK, STOP, WON, Board, levels, round_end
from layouts import (
    CREAM,
    GOLD,
    MIDDLE,
    Node,
    fade,
    include,
    label,
    layout,
    menu,
    node,
    page,
    plate,
    sprite,
    tell_friends,
    timeline,
)
from motifs import around, circle, curve, ellipse, on_circle, people, scaled, scenery, sunbeams
from motifs.emblems import bingo
from sheets import gradients
from slot_kit import BoardGame

ZONE, PREFIX = "bingo", "Bingo"
INK = "#3a0a4c"
BALLS = (
    ("redBall", "#5c000c"),
    ("yellowBall", "#a86a00"),
    ("greenBall", "#0a4d0c"),
    ("bingoBlue", "#0a2a6b"),
    ("purpleBall", "#2c0452"),
)
BLUE = gradients(bingoBlue=("#d5fbff", "#43a8ff", "#0a4fd0"))


def film(name, count, drawings, size, draw, each=1):
    """So many frames, of which some drawings take turns, `each` of them for some frames."""
    frames = {}
    for frame in range(count):
        drawing = frame // each % drawings
        frames[name % frame] = name % (drawing * each) if frame != drawing * each else (*size, partial(draw, drawing))
    return frames


# ---- The cards, 160 × 185, whose cells the game fills. Their pictures are half as large again

CARD = 240, 278
COLUMNS, ROWS = (20, 50, 80, 109, 139), (154, 123, 95, 66, 40)


def large(body):
    return scaled(1.5, body)


def card(look=("#ff9ce0", "#c83cb0", "#6a1484"), cell=("#ffffff", "#fff0fa"), numbers=None):
    letters = "".join(text(x, 22, 18, letter, "#fff6c0", INK, 4) for x, letter in zip(COLUMNS, "BINGO"))
    cells = "".join(
        rounded(x - 14, y - 13.5, 28, 27, 4, cell[(i + j) % 2], "#b88ac8", 1.2)
        for i, x in enumerate(COLUMNS)
        for j, y in enumerate(ROWS)
    )
    running = (
        "".join(
            text(x, y + 5, 14, (numbers * 37 + i * 15 + j * 23) % 75 + 1, "#b88ac8", "#fff", 0)
            for i, x in enumerate(COLUMNS)
            for j, y in enumerate(ROWS)
        )
        if numbers is not None
        else ""
    )
    return large(
        gradients(**{f"card{look[0][1:]}": look})
        + rounded(2, 2, 156, 180, 11, f"url(#card{look[0][1:]})", INK, 3)
        + rounded(4.5, 4.5, 151, 175, 9, "none", "url(#gold)", 2)
        + letters
        + cells
        + running
    )


def back():
    stars = "".join(
        f'<path d="{star(x, y, 13, 5)}" fill="#ffe27a" opacity="0.85"/>' for x in (34, 80, 126) for y in (34, 92, 150)
    )
    return large(
        gradients(cardBack=("#b88aff", "#6a34d0", "#2c0c78"))
        + rounded(2, 2, 156, 180, 11, "url(#cardBack)", INK, 3)
        + rounded(9, 9, 142, 166, 8, "none", "url(#gold)", 2.5)
        + stars
    )


def turning(step):
    """Once around in twelve frames."""
    width = math.cos(math.tau * step / 12)
    return (
        f'<g transform="translate({120 - 120 * max(0.06, abs(width)):.1f} 0) scale({max(0.06, abs(width)):.3f} 1)">'
        f"{card() if width > 0 else back()}</g>"
    )


def border(step):
    """260 × 300: lamps run around the card."""
    lamps = (
        [(14 + 232 * i / 9, 12) for i in range(9)]
        + [(246, 12 + 276 * i / 11) for i in range(11)]
        + [(246 - 232 * i / 9, 288) for i in range(9)]
        + [(14, 288 - 276 * i / 11) for i in range(11)]
    )
    return (
        rounded(12, 10, 236, 280, 20, "none", "#ffe27a", 11, opacity=0.45)
        + rounded(12, 10, 236, 280, 20, "none", "url(#gold)", 5)
        + "".join(
            circle(
                round(x, 1),
                round(y, 1),
                8 if (i + step) % 4 == 0 else 5.5,
                "#ffffff" if (i + step) % 4 == 0 else "url(#bulbOn)",
                "#7c4413",
                1.5,
            )
            for i, (x, y) in enumerate(lamps)
        )
    )


def word(step):
    """240 × 110: it bounces in."""
    size = (0.2, 0.6, 1, 1.15, 0.94, 1.04, 1)[step]
    rays = "".join(
        f'<path d="M120,55 L{on_circle(120, 55, (116, 54), a, 0)} L{on_circle(120, 55, (116, 54), a + 0.2, 0)} Z"'
        ' fill="#ffe27a" opacity="0.7"/>'
        for a in (math.tau * i / 14 + step * 0.1 for i in range(14))
    )
    return (
        f'<g transform="translate({120 - 120 * size:.1f} {55 - 55 * size:.1f}) scale({size})">{rays}'
        + symbol(text(120, 76, 70, "Bingo!", "url(#gold)", "#7a0a5c", 15, "Lobster Two"))
        + "</g>"
    )


MULTIPLIERS = {2: "2", 5: "5", 10: "10", 25: "25", 50: "50", 100: "100", 500: "500", 1000: "1K"}
SHADES = (
    ("#c8f0ff", "#3c94e0", "#0c3c8c"),
    ("#d8ffb0", "#4cb02c", "#0c5c14"),
    ("#fff0a0", "#f0a81e", "#9c5a06"),
    ("#ffc08a", "#f0681e", "#8c2a04"),
    ("#ffb0b8", "#e02a4c", "#78001c"),
    ("#ffb0ec", "#d02ab0", "#6a0a5c"),
    ("#d8b0ff", "#8a34d8", "#3c0a70"),
    ("#fffbe0", "#ffd24a", "#b96a08"),
)


def badge(index):
    """160 × 84, on a card that has won."""
    name = list(MULTIPLIERS.values())[index]
    return gradients(**{f"badge{index}": SHADES[index]}) + symbol(
        rounded(5, 5, 150, 70, 24, f"url(#badge{index})", INK, 5)
        + rounded(10, 10, 140, 60, 20, "none", "url(#gold)", 4)
        + text(80, 60, 54 if len(name) < 3 else 46, f"x{name}", "#fffbe0", INK, 9)
    )


def sign(index, step=0):
    """110 × 54, beside the cards; it flashes when it is won."""
    name, lit = list(MULTIPLIERS.values())[index], (0, 0.5, 1, 0.5)[step]
    return (
        gradients(**{f"sign{index}": SHADES[index]})
        + (f'<rect x="1" y="1" width="108" height="52" rx="20" fill="#fff6b0" opacity="{lit}"/>' if lit else "")
        + rounded(5, 5, 100, 44, 15, f"url(#sign{index})", "url(#gold)", 4)
        + text(55, 38, 30 if len(name) < 3 else 26, f"x{name}", "#fff", INK, 6)
        + (f'<rect x="7" y="7" width="96" height="40" rx="13" fill="#fff" opacity="{lit * 0.5}"/>' if lit else "")
    )


def marker(colors, rim):
    """42 × 42, below a number that was drawn."""
    return (
        f'<radialGradient id="dab"><stop offset="0" stop-color="{colors[0]}"/><stop offset="1"'
        f' stop-color="{colors[1]}"/></radialGradient>'
    ) + circle(21, 21, 18.5, "url(#dab)", rim, 2.5)


def twinkle(step):
    """64 × 64."""
    size = (12, 24, 31, 26, 16, 6)[step]
    return (
        f'<g transform="rotate({step * 15} 32 32)"><path d="{star(32, 32, size, size * 0.28, 4)}" fill="#fffbe0"'
        ' stroke="#ffd24a" stroke-width="2"/></g>'
        + "".join(circle(round(x, 1), round(y, 1), 2.4, "#ffe27a") for x, y in around(32, 32, size * 0.9, 5, step))
    )


# ---- The machine, 230 × 260, and what it fires


def machine(step, fires=0.0):
    """A globe of glass in which the balls tumble; their way out is on the left."""
    balls = ""
    for i in range(22):
        fill, edge = BALLS[i % 5]
        angle, far = i * 2.4 + step * (0.63 if i % 2 else -0.63) * (1 + i % 3 * 0.5), 14 + (i * 31 + step * 17) % 58
        balls += ball(
            round(122 + far * math.cos(angle), 1), round(106 + far * 0.95 * math.sin(angle) + 10, 1), 13, fill, edge
        ).replace('stroke-width="4"', 'stroke-width="2.5"')
    glow = circle(122, 106, 104, "url(#glow)", opacity=round(fires, 2)) if fires else ""
    spout = shape("M40,88 H14 Q2,88 2,100 V116 Q2,126 14,126 H40 Z", "url(#gold)", "#6b3300", 4) + ellipse(
        8, 107, 6, 14, "#3a1a04"
    )
    foot = (
        shape("M66,190 H178 L206,240 Q206,254 194,254 H50 Q38,254 38,240 Z", "url(#machineFoot)", INK, 5)
        + rounded(58, 206, 128, 26, 12, "#2c0848", "url(#gold)", 4)
        + text(122, 226, 20, "BINGO", "#ffe27a", INK, 3)
    )
    lamps = "".join(
        circle(
            round(x, 1), round(y, 1), 6, "url(#bulbOn)" if (i + step) % 2 or fires else "url(#bulbOff)", "#7c4413", 2
        )
        for i, (x, y) in enumerate(around(122, 106, 92, 20))
    )
    hat = shape("M92,22 Q122,-8 152,22 Q122,32 92,22 Z", "url(#gold)", "#6b3300", 4)
    return (
        BLUE
        + gradients(machineFoot=("#ff9ce0", "#c83cb0", "#6a1484"))
        + glow
        + foot
        + spout
        + circle(122, 106, 92, "url(#gold)", "#6b3300", 4)
        + circle(122, 106, 82, "#d8f4ff", "#6b3300", 3)
        + circle(122, 106, 80, "url(#machineAir)")
        + gradients(machineAir=("#8a5ae0", "#4a1ca0", "#2c0c70"))
        + balls
        + (
            '<path d="M58,92 Q66,44 112,34" fill="none" stroke="#fff" stroke-width="11" stroke-linecap="round"'
            ' opacity="0.55"/>'
        )
        + lamps
        + hat
    )


def firing(step):
    """It shakes, and flashes at the end."""
    part = step / 7
    dx, dy = (0, 3, -3, 3, -4, 4, -2, 0)[step], (0, -2, 2, 3, -3, 1, -3, 0)[step]
    return (
        f'<g transform="translate({dx} {dy})">{machine(step * 2, (0.2, 0.4, 0.6, 0.8, 1, 0.9, 0.5, 0.2)[step])}</g>'
        + (
            f'<path d="{star(122, 106, 90 * part, 26 * part, 8)}" fill="#fff6b0" opacity="0.7"/>'
            if step in (4, 5)
            else ""
        )
    )


def prize(kind, step):
    """240 × 240: a large ball with its sign, before beams that turn."""
    bonus = kind == "Bonus"
    beams = sunbeams(120, 120, 118, 12, wide=0.22, turn=step / 7, opacity=0.75)
    size = 1 + 0.06 * math.sin(math.tau * step / 7)
    body = ball(120, 116, 82, "purpleBall" if bonus else "greenBall", INK if bonus else "#0a4d0c") + circle(
        120, 116, 66, "none", "url(#gold)", 6
    )
    body += at(120, 100, 0.62, people.dwarf() if bonus else people.fairy())
    body += symbol(
        text(
            120,
            196,
            58 if bonus else 44,
            "Bonus" if bonus else "Free Spins",
            "url(#gold)",
            "#3a0a2c",
            14,
            "Lobster Two",
        )
    )
    return (
        beams + f'<g transform="translate({120 - 120 * size:.1f} {120 - 120 * size:.1f}) scale({size:.3f})">{body}</g>'
    )


def announcement(words):
    """560 × 110."""
    return gradients(ribbon=("#ff9ce0", "#c83cb0", "#6a1484")) + symbol(
        shape("M8,30 H70 V94 H8 L30,62 Z", "url(#ribbon)", INK, 4)
        + shape("M552,30 H490 V94 H552 L530,62 Z", "url(#ribbon)", INK, 4)
        + rounded(46, 10, 468, 78, 20, "url(#ribbon)", INK, 5)
        + rounded(53, 17, 454, 64, 15, "none", "url(#gold)", 4)
        + text(280, 67, 48, words, "#fff6c0", INK, 10, "Lobster Two")
    )


# ---- The fairies, 170 × 210


def fairy(first, beat):
    look = (
        dict(
            hair="bob",
            color="pink",
            eyes="#9b4ae0",
            cloth=("#e4ffc0", "#8cdc4a", "#3c9a24"),
            edge="#14500c",
            turn=0.6,
            tilt=5,
        )
        if first
        else dict(
            hair="long",
            color="golden",
            eyes="#3a8ae0",
            cloth=("#c8f0ff", "#4aa8f0", "#1a5cc0"),
            edge="#0c1c4a",
            turn=-0.6,
            tilt=-5,
        )
    )
    head = people.person(
        wears="gown", hat="flowers", ears="pointed", size=0.87, lips=("#ff8cc4", "#e0408c", "#8c1050"), **look
    )
    dress = (
        gradients(petal=look["cloth"])
        + shape(
            "M42,112 Q24,150 34,176 Q48,168 56,182 Q66,170 76,182 Q84,168 98,176 Q108,150 88,112 Z",
            "url(#petal)",
            look["edge"],
            4,
        )
        + curve("M56,124 Q48,150 54,172 M76,124 Q84,150 78,172", "#fff", 3, 0.6)
    )
    legs = "".join(
        curve(f"M{x},172 v22", "#a8603c", 11)
        + curve(f"M{x},172 v20", "#ffd4b0", 6)
        + ellipse(x, 197, 9, 5, "#ff6ab0", "#8c1050", 2.5)
        for x in (58, 74)
    )
    wings = f'<g transform="translate({65 - 65 * beat:.1f} 20) scale({beat} 1)">{people.wings()}</g>'
    return f'<g transform="translate(20 4)">{wings}{legs}{dress}{head}</g>'


# ---- The dwarfs' shelves


def shelf_ball(fill, edge, grey=False):
    """90 × 90."""
    colors = gradients(dull=("#e0dcec", "#a8a0c0", "#5c5478")) if grey else BLUE
    return (
        colors
        + (
            circle(45, 45, 38, "url(#dull)", "#3c3458", 4) + ellipse(32, 28, 11, 7, "#fff", opacity=0.7, turn=-30)
            if grey
            else ball(45, 45, 38, fill, edge)
        )
        + circle(45, 47, 24, "#fffdf2", "#8a7aa8" if grey else edge, 2)
        + f'<path d="{star(45, 47, 17, 8)}" fill="{"#c8c0d8" if grey else "#ffd88a"}"/>'
    )


def cabinet():
    """560 × 520, with five shelves."""
    body = (
        gradients(wood=("#e8a85c", "#a8602c", "#6b340c"), inside=("#5c2c10", "#3a1a08", "#2a1004"))
        + rounded(6, 14, 548, 500, 18, "url(#wood)", "#3a1a04", 6)
        + rounded(30, 34, 500, 462, 8, "url(#inside)", "#3a1a04", 4)
    )
    for i in range(5):
        y = 34 + 92.4 * (i + 1)
        body += f'<rect x="30" y="{y - 90:.0f}" width="500" height="18" fill="#000" opacity="0.25"/>' + rounded(
            24, round(y - 9), 512, 13, 4, "url(#gold)", "#6b3300", 3
        )
    return symbol(
        body + "".join(circle(x, y, 7, "url(#gold)", "#6b3300", 2) for x in (18, 542) for y in (28, 262, 498))
    )


def workshop():
    """Below the roots of a tree."""
    planks = "".join(
        curve(f"M{x},0 V560", "#3c1c08", 4, 0.5)
        + curve(f"M{x + 30},{40 + x * 7 % 300} q16,60 0,130", "#3c1c08", 3, 0.3)
        for x in range(0, 1136, 71)
    )
    wall = (
        gradients(wall=("#8c5024", "#b8743c", "#7c4420"))
        + '<rect width="1136" height="640" fill="url(#wall)"/>'
        + planks
    )
    return wall + scenery.boards(540) + scenery.lights(40)


def board_picture():
    """280 × 170."""
    return gradients(wood=("#ffd89a", "#d8944c", "#8c4c1c")) + symbol(
        curve("M60,4 V40 M220,4 V40", "#5c3010", 9)
        + rounded(8, 32, 264, 126, 18, "url(#wood)", "#4a2408", 6)
        + rounded(22, 76, 236, 66, 14, "#2c0848", "url(#gold)", 4)
    )


def portrait():
    """170 × 170."""
    return symbol(
        circle(85, 85, 78, "url(#gold)", "#4a2408", 5)
        + circle(85, 85, 66, "url(#night)", "#4a2408", 4)
        + gradients(night=("#ffb0d8", "#8c4cc8", "#2c1c78"))
        + '<clipPath id="inside"><circle cx="85" cy="85" r="64"/></clipPath>'
        f'<g clip-path="url(#inside)">{at(85, 86, 0.96, people.dwarf())}</g>'
    )


def arrow():
    return symbol(shape("M6,26 H34 V6 L68,36 L34,66 V46 H6 Z", "url(#red)", "#fff6dc", 4))


# ---- The pack


def title_sign():
    """260 × 150."""
    return symbol(
        headline(130, 62, 66, "Fairy", "#3a0a4c", 20, "#8a1a8c", 7, fill="#ffd0f4")
        + headline(130, 128, 84, "Bingo", "#3a0a4c", 20, "#7a0a5c", 7)
    )


def rack(front):
    """630 × 110. Its back lies below the balls, its glass above them."""
    if front:
        return (
            rounded(6, 6, 618, 98, 22, "none", "url(#gold)", 7)
            + rounded(10, 10, 610, 90, 18, "none", INK, 2)
            + '<path d="M30,17 H600" stroke="#fff" stroke-width="5" stroke-linecap="round" opacity="0.4"/>'
        )
    return (
        gradients(felt=("#2c0c58", "#4a1c8c", "#2c0c58"))
        + rounded(6, 6, 618, 98, 22, "url(#felt)")
        + curve("M24,40 H606 M24,70 H606", "#b88aff", 2, 0.5)
    )


def example():
    """A full row, for the rules. 130 × 130."""
    return rounded(4, 32, 122, 66, 12, "url(#panel)", "url(#gold)", 4) + "".join(
        circle(21 + 22 * i, 65, 10.5, "#e8a0ff", "#7a2aa8", 2) + text(21 + 22 * i, 70, 12, number, "#2a0a3a", "#fff", 0)
        for i, number in enumerate((7, 21, 38, 52, 66))
    )


PICTURES = {
    f"ball{i + 1}.png": (
        60,
        60,
        lambda fill=fill, edge=edge: BLUE
        + ball(30, 30, 27, fill, edge).replace('stroke-width="4"', 'stroke-width="3"')
        + circle(30, 31, 18, "#fffdf2"),
    )
    for i, (fill, edge) in enumerate(BALLS)
}
PICTURES |= {
    f"{ZONE}/{PREFIX}Row.png": (130, 130, example),
    f"{ZONE}/{PREFIX}Bonus.png": (130, 130, lambda: scaled(0.54, prize("Bonus", 0))),
    f"{ZONE}/{PREFIX}Scatter.png": (130, 130, lambda: scaled(0.54, prize("Scatter", 0))),
    f"{ZONE}/sign.png": (260, 150, title_sign),
    f"{ZONE}/rack.png": (630, 110, partial(rack, False)),
    f"{ZONE}/glass.png": (630, 110, partial(rack, True)),
    f"{ZONE}/progress.png": (53, 250, lambda: rounded(12, 1, 29, 248, 10, "#2c0848", "url(#gold)", 4)),
    "progressLoad.png": (
        16,
        240,
        lambda: gradients(load=("#fff6a0", "#ff8cd8", "#8a34d8")) + rounded(0, 3, 16, 234, 7, "url(#load)"),
    ),
    f"{ZONE}/bonus_announcement.png": (560, 110, partial(announcement, "The dwarfs' shelves!")),
    f"{ZONE}/scatter_announcement.png": (560, 110, partial(announcement, "Free spins!")),
}
PICTURES |= film(
    "Win/win_%02d.png",
    3,
    3,
    (40, 40),
    lambda step: circle(20, 20, 19, "url(#glow)", opacity=(0, 0.7, 1)[step])
    + f'<path d="{star(20, 20, 15, 7)}" fill="url(#{"bulbOn" if step else "bulbOff"})" stroke="#6b3300"'
    ' stroke-width="2.5"/>',
)

CARDS = {
    "bingoCard.png": (*CARD, card),
    "bingoCardDes.png": (
        *CARD,
        lambda: f'<g opacity="0.92">{card(("#a8a0b8", "#746c88", "#443c58"), ("#b8b0c4", "#aca4b8"))}</g>',
    ),
    "bingoCardLight.png": (*CARD, lambda: card(("#fff6a0", "#ffc83a", "#d8741e"), ("#fffbe0", "#fff0b0"))),
}
CARDS |= {
    f"BingoCardRotate/bingoRotate_{i:02}.png": (
        (*CARD, partial(turning, i)) if i < 7 else f"BingoCardRotate/bingoRotate_{12 - i:02}.png"
    )
    for i in range(12)
}
CARDS |= film("BingoCardNumber/bingoNumber_%02d.png", 12, 4, CARD, lambda step: card(numbers=step * 11 + 3))
CARDS |= film("WinBorder/winBorder_%02d.png", 75, 4, (260, 300), border, each=4)
CARDS |= {f"Bingo/bingo_{i:02}.png": (240, 110, partial(word, i)) if i < 7 else "Bingo/bingo_06.png" for i in range(14)}
CARDS |= film("Star/star_%02d.png", 6, 6, (64, 64), twinkle)
CARDS |= {
    f"numSel{name}.png": (42, 42, partial(marker, *look))
    for name, look in {
        "": (("#ffd0d8", "#ff6a8c"), "#c81c4c"),
        "Purple": (("#f0c8ff", "#b45ae8"), "#6a1ca0"),
        "LightPurple": (("#fffbe0", "#ffb0f8"), "#c83cd0"),
    }.items()
}
for _index, _name in enumerate(MULTIPLIERS.values()):
    CARDS[f"x{_name}.png"] = (160, 84, partial(badge, _index))
    CARDS |= film(f"Multiplier/animX{_name}_%02d.png", 25, 4, (110, 54), partial(sign, _index), each=2)

SHOW = {f"BallsMachine/ballMachine_{i * 3:02}.png": (230, 260, partial(machine, i)) for i in range(10)}
SHOW |= film("BallsMachineFire/ballsMachineFire_%02d.png", 32, 8, (230, 260), firing, each=4)
for _kind, _count in (("Bonus", 29), ("Scatter", 28)):
    SHOW |= film(f"Ball{_kind}/ball{_kind}_%02d.png", _count, 7, (240, 240), partial(prize, _kind))
for _index in (1, 2):
    SHOW |= {
        f"Fairy{_index}/fairy{_index}_{i:02}.png": (170, 210, partial(fairy, _index == 1, beat))
        for i, beat in enumerate((1, 0.84))
    }

SHELVES = {
    f"{ZONE}_cabinet.png": (560, 520, cabinet),
    f"{ZONE}_board.png": (280, 170, board_picture),
    f"{ZONE}_arrow.png": (74, 72, arrow),
    f"{ZONE}_dwarf.png": (170, 170, portrait),
    f"{ZONE}_grey_ball.png": (90, 90, lambda: shelf_ball("", "", True)),
    f"{ZONE}_ring.png": (90, 90, lambda: circle(45, 45, 42, "none", "url(#gold)", 4)),
}
SHELVES |= {f"{ZONE}_shelf_ball_{i + 1}.png": (90, 90, partial(shelf_ball, *look)) for i, look in enumerate(BALLS)}


# ---- The board. Its origin is in the middle of the screen; that of tablets is drawn twice as large

PLACES = {
    "phone": dict(
        size=(1136, 640),
        scene=1.25,
        scale=1,
        rack=(0, 178),
        rack_scale=0.5,
        card=0.575,
        columns=(-219, -73, 73, 219),
        rows=(33, -132),
        machine=(400, 92),
        machine_scale=0.8,
        progress=(510, 100),
        progress_scale=0.8,
        title=(-395, 180),
        title_scale=0.6,
        signs=[(-394 + 70 * (i % 2), 108 - 39 * (i // 2)) for i in range(8)],
        sign_scale=0.62,
        fairies=((-365, -135), (400, -105)),
        fairy_scale=0.78,
        fired=(-450, -55),
        announcement=(0, -150),
        info=(173, 502),
    ),
    "tablet": dict(
        size=(1024, 768),
        scene=1.55,
        scale=0.5,
        rack=(0, 444),
        rack_scale=1.1,
        card=1.46,
        columns=(-546, -182, 182, 546),
        rows=(116, -302),
        machine=(878, 385),
        machine_scale=1.05,
        progress=(985, 90),
        progress_scale=1.1,
        title=(-880, 470),
        title_scale=0.98,
        signs=[(-880, 342 - 90 * i) for i in range(8)],
        sign_scale=1.7,
        fairies=((870, 40), (880, -350)),
        fairy_scale=1.2,
        fired=(-920, -420),
        announcement=(0, -300),
        info=(74, 618),
    ),
}


def scene_layout(device):
    spot = PLACES[device]
    width, height = spot["size"]
    x, y = spot["info"]
    large = 1 / spot["scale"]
    board = node(
        sprite(f"{ZONE}/rack.png", spot["rack"], scale=spot["rack_scale"] * 2),
        Node(
            "Node",
            sprite(f"{ZONE}/glass.png", (591.5, 60), scale=2),
            tag=349,
            size=(1183, 120),
            anchor=(0.5, 0.5),
            position=spot["rack"],
            scale=spot["rack_scale"],
        ),
        sprite("BallsMachine/ballMachine_00.png", spot["machine"], scale=spot["machine_scale"], tag=350),
        sprite(f"{ZONE}/progress.png", spot["progress"], scale=spot["progress_scale"], tag=550),
        sprite(f"{ZONE}/sign.png", spot["title"], scale=spot["title_scale"], tag=445),
        node(at=spot["fired"], tag=352),
        *(
            sprite("bingoCard.png", (spot["columns"][i % 4], spot["rows"][i // 4]), scale=spot["card"], tag=450 + i)
            for i in range(8)
        ),
        *(
            sprite(f"Multiplier/animX{name}_00.png", place, scale=spot["sign_scale"], tag=2000 + i)
            for i, (name, place) in enumerate(zip(MULTIPLIERS.values(), spot["signs"]))
        ),
        *(
            sprite(f"Fairy{i + 1}/fairy{i + 1}_00.png", place, scale=spot["fairy_scale"], tag=150 + i)
            for i, place in enumerate(spot["fairies"])
        ),
        *(
            Node(
                "Sprite",
                tag=650 + i,
                frame=f"{ZONE}/{name}_announcement.png",
                position=spot["announcement"],
                scale=large,
                visible=False,
            )
            for i, name in enumerate(("bonus", "scatter"))
        ),
        at=(width / 2, height / 2),
        scale=spot["scale"],
        tag=1,
    )
    bar = (
        include("Layouts/game_control_bar.ccbi")
        if device == "phone"
        else bar_with(sprite("Win/win_00.png", (676, 85), scale=0.7, tag=870))
    )
    info = page(
        plate((180, 74) if device == "phone" else (142, 74), (x, y)),
        label(None, 18 if device == "phone" else 14, (x, y + 15), CREAM, tag=1),
        label(None, 22, (x, y - 14), "#ff9ac8", tag=2),
        size=spot["size"],
    )
    return layout(
        (
            f"The cards and the machine on a {device}. Its pages are the board, the control"
            " bar, and what is told in free\n# rounds."
        ),
        page(sprite(f"{ZONE}_scene.png", at=(width / 2, height / 2), scale=spot["scene"]), board, size=spot["size"]),
        bar,
        info,
        size=spot["size"],
    )


# ---- The bonus game


def shelf_ball_layout(color):
    """It is grey until its shelf's turn."""
    shown, hidden = [(0, 255)], [(0, 0)]
    grey = {
        "Default Timeline": {"opacity": shown},
        "Activating Timeline": fade(255, 0, 0.2),
        "Victory Timeline": {"opacity": hidden},
        "Breaking Timeline": {"opacity": [(0, 0), (0.3, 255)], "rotation": [(0, 0), (0.1, -18), (0.2, 16), (0.4, 0)]},
        "Left Reward Timeline": fade(0, 255, 0.3),
    }
    bright = {
        "Default Timeline": {"opacity": hidden, "scale": [(0, 1)]},
        "Activating Timeline": {"opacity": [(0, 0), (0.15, 255)], "scale": [(0, 0.6), (0.3, 1, "backOut 2")]},
        "Victory Timeline": {"opacity": shown, "scale": [(0, 1), (0.2, 1.3, "sineOut"), (0.5, 1.12, "sineInOut")]},
        "Breaking Timeline": {"opacity": [(0, 255), (0.3, 0)], "scale": [(0, 1), (0.3, 1.5)]},
        "Left Reward Timeline": {"opacity": [(0, 255), (0.3, 0)], "scale": [(0, 1)]},
    }
    reward = {name: {"opacity": hidden} for name in ("Default Timeline", "Activating Timeline")}
    reward |= {
        name: {"opacity": shown, "scale": [(0, 0.2), (0.4, 1, "backOut 2")]}
        for name in ("Victory Timeline", "Breaking Timeline", "Left Reward Timeline")
    }
    return layout(
        "A ball on the dwarfs' shelves.",
        menu(Node("SpriteMenuItem", tag=1, normal=f"{ZONE}_ring.png", anchor=(0.5, 0.5), position=(45, 45)), tag=1),
        sprite(f"{ZONE}_grey_ball.png", (45, 45), tag=4, during=grey),
        sprite(f"{ZONE}_shelf_ball_{color + 1}.png", (45, 45), tag=3, during=bright),
        label(None, 34, (45, 45), "#fffbe0", tag=2, stroke=5, during=reward),
        size=(90, 90),
        timelines=[
            timeline(name, 0.5)
            for name in (
                "Default Timeline",
                "Activating Timeline",
                "Victory Timeline",
                "Breaking Timeline",
                "Left Reward Timeline",
            )
        ],
    )


CASE, SHELF, APART = (430, 66), 92.4, 92  # the middle of the lowest shelf's balls; between shelves, and between balls


def bonus_layout():
    shelves = [
        node(
            *(
                include(f"{ZONE}_ball_{(i + step) % 5}.ccbi", at=(APART * (i - 2) - 38, -38), scale=0.84)
                for i in range(5)
            ),
            at=(0, 42 + SHELF * step),
        )
        for step in range(5)
    ]
    big = {"scale": 1.15}
    start = Node("SpriteMenuItem", tag=1, normal="plate.png", anchor=(0.5, 0.5), position=(568, 190), **big)
    back = Node("SpriteMenuItem", tag=1, normal="plate.png", anchor=(0.5, 0.5), position=(568, 160), **big)
    return layout(
        "The dwarfs' shelves. Its pages are the workshop with the win, the welcome, the balls, and the summary.",
        page(
            sprite(f"{ZONE}_workshop.png", MIDDLE, scale=1.25),
            sprite(f"{ZONE}_cabinet.png", (430, 306)),
            node(
                sprite(f"{ZONE}_board.png"),
                label(None, 24, (0, 28), "#fff6dc", outline="#4a2408", tag=1),
                label("0", 46, (0, -25), GOLD, tag=2),
                at=(850, 450),
                tag=2,
            ),
            plate((250, 60), (850, 318)),
            sprite(f"{ZONE}_dwarf.png", (850, 175), scale=1.1),
        ),
        page(
            plate((700, 400), MIDDLE),
            sprite(f"{ZONE}_dwarf.png", (568, 480), scale=0.75),
            menu(start, tag=1),
            label(None, 50, (568, 385), GOLD, font="Fonts/LobsterTwo-BoldItalic.otf", stroke=3, tag=2),
            label(None, 25, (568, 295), width=600, tag=3),
            label(None, 26, (568, 192), CREAM, tag=4),
        ),
        page(
            node(*shelves, at=CASE, tag=1),
            label(None, 26, (850, 320), "#fff6dc", width=250, tag=2),
            node(
                sprite(f"{ZONE}_arrow.png", (-252, 0), scale=0.8),
                Node("Sprite", frame=f"{ZONE}_arrow.png", position=(252, 0), scale=(-0.8, 0.8)),
                at=(CASE[0], CASE[1] + 42),
                tag=3,
            ),
        ),
        page(
            sprite("rays.png", (568, 340), scale=2, opacity=120),
            plate((680, 430), MIDDLE),
            label(None, 50, (568, 480), GOLD, font="Fonts/LobsterTwo-BoldItalic.otf", stroke=3, tag=2),
            label(None, 24, (568, 428), width=600, tag=3),
            label(None, 72, (568, 355), CREAM, stroke=4, tag=4),
            label(None, 24, (568, 305), tag=5),
            label(None, 20, (568, 280), "#dcc8ff", tag=6),
            *tell_friends((486, 234)),
            menu(back, tag=1),
            label(None, 22, (568, 162), CREAM, tag=7),
        ),
    )


# ---- The game

SOUNDS = {
    "bet": CLICK,
    "paytable": CLICK,
    "pop": STOP,
    "bingo": WON,
    "bonus_fire": BELL,
    "scatter_fire": BELL,
    "bonus_start": CHEER,
    "scatter_start": CHEER,
    "free_spins_summary": "Gift_Level_Up.wav",
    "bonus_activatedline": BELL,
    "bonus_goodpick": WON,
    "bonus_gameover": STOP,
}


def sound(name):
    return f"vezuvudavi_sfx_{name}.wav"


GAME = BoardGame(
    PREFIX,
    "Fairy Bingo",
    ("#ffb0ec", "#b03cc8", "#3a0a5c"),
    [],
    icon=bingo,
    room={"tablet": (890, 640)},
    machine=Board(),
    scene=scenery.fairy_castle,
    bonus=people.dwarf,
    pictures=PICTURES,
    more_sheets={"cards": CARDS, "show": SHOW, "shelves": SHELVES},
    backgrounds={"workshop": workshop},
    rules=(
        ("Row", "A full row on a card wins its multiplier times the bet. As many cards are played as there are lines."),
        ("Scatter", "This ball brings five free spins."),
        ("Bonus", "This ball leads to the dwarfs' shelves: pick a ball from each."),
    ),
    files={"bonus.ccbi": bonus_layout()}
    | {f"ball_{i}.ccbi": shelf_ball_layout(i) for i in range(5)}
    | {f"{device}.ccbi": scene_layout(device) for device in PLACES},
    bonus_steps=levels([4, 6, 8, 12, 20], [6, 10, 15, 25], [8, 12, 20, 30], [10, 15, 25, 40], [20, 30, 50, 80]),
    server={
        "LinesCount": 8,
        "Features": {
            "Steps": None,
            "Bingo": {
                "Balls": 29,
                "Multipliers": {"2": 30, "5": 25, "10": 20, "25": 14, "50": 7, "100": 3, "500": 0.4, "1000": 0.1},
                "Prize": 10,
            },
            "Win": {"Prize": 25},
            "BigWin": {"Prize": 100},
            "MegaWin": {"Prize": 500, "Bets": [25]},
            "EpicWin": None,
        },
    },
    lobby={"ZoneData": {"EpicWinMult": None, "EpicWinMin": None}},
    settings={
        "Game": {
            "InterfaceFileName": f"{ZONE}_{{device.type}}.ccbi",
            "AtlasDescriptorTags": [ZONE, f"{ZONE}_cards", f"{ZONE}_show"],
            "TagPaths": {"ContentNode": "1"},
            "RoundCompletionActionSequence": round_end(
                without=("EpicWin", "CashBack", "CashBackSummary"), then={"BigWin": "MultipleInARowWin"}
            ),
            "Audio": {
                "sound for increase lines": sound("bet"),
                "sound for open pay table": sound("paytable"),
                "sound for close pay table": sound("paytable"),
                "sound for pay table's next button": sound("bet"),
                "sound for pay table's previous button": sound("bet"),
            },
        },
        "Bonus": {"AtlasDescriptorTags": ["general", ZONE, f"{ZONE}_shelves"]},
    },
    texts={
        f"VezuvUdavi_Bonus_{key}": words
        for key, words in {
            "WelcomeTitle": "The dwarfs' shelves",
            "WelcomeDescription": (
                "The dwarfs keep their best balls here. Pick one from each shelf: all that you find is added up."
            ),
            "WelcomePlay": "PLAY",
            "TaksChoose": "Choose a ball!",
            "TotalWinText": "TOTAL WIN",
            "TotalWinFormat": "%s",
            "CongratsTitle": "Congratulations!",
            "CongratsDescription": "The dwarfs pay you",
            "CongratsExit": "BACK TO BINGO",
            "GameOverSelected": "End",
            "GameOverUnselected": "End",
            "CalcDesc": "the total win times the bet",
            "CalcDesc_ScatterMult": "the total win times the bet and the free spins' multiplier",
            "CalcDesc_BonusMult": "the total win times the bet and the bonus multiplier",
            "CalcDesc_ScatterBonusMult": "the total win times the bet and both multipliers",
        }.items()
    },
    sounds={sound(name): file for name, file in SOUNDS.items()}
    | {
        "vezuvudavi_music_round.mp3": "Music/rounds_1.ogg",
        "vezuvudavi_music_bonus.mp3": "Music/bonus_game.ogg",
        "vezuvudavi_music_bonus_summary.mp3": "Music/free_rounds.ogg",
    },
)
