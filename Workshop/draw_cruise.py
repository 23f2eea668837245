#!/usr/bin/env python3
"""Draws the pictures of the sample campaign's board game into Content/Popups/cruise."""
from math import atan2, cos, degrees, hypot, pi, sin

from draw import ball, crown, rounded, shape, small, star, symbol, text
from draw_popups import framed, plain_button
from motifs import scenery
from sheets import gradient, render, shrink

CELL = 62
LEFT, BOTTOM = 118, 72  # the grid's lower left corner, counted from below
SLIDES = ((11, 22), (39, 35), (45, 56))  # where the server's turns drift on to


def place(cell):
    """The cell's middle, counted from above."""
    row, column = divmod(cell - 1, 8)
    column = column if row % 2 == 0 else 7 - column
    return LEFT + (column + 0.5) * CELL, 640 - BOTTOM - (row + 0.5) * CELL


def cell(number):
    x, y = place(number)
    color = ("#fff2c9", "#ffe09a")[(number + (number - 1) // 8) % 2]
    return rounded(x - CELL / 2 + 2, y - CELL / 2 + 2, CELL - 4, CELL - 4, 11, color, "#c08a2e", 2) + text(
        x - CELL / 2 + 19, y - CELL / 2 + 23, 19, number, "#8a4d08", "#fff7df", 3
    )


def slide(start, end):
    """An arrow of the current: green ones lead on, red ones back."""
    (x, y), (to_x, to_y) = place(start), place(end)
    length, angle = hypot(to_x - x, to_y - y), degrees(atan2(to_y - y, to_x - x))
    fill = "url(#green)" if end > start else "url(#red)"
    path = f"M0,-9 H{length - 26:.0f} V-19 L{length:.0f},0 L{length - 26:.0f},19 V9 H0 Q-9,0 0,-9 Z"
    chevrons = "".join(
        f'<path d="M{i},-5 L{i + 6},0 L{i},5" fill="none" stroke="#fff" stroke-width="3" opacity="0.75"/>'
        for i in range(10, int(length) - 34, 18)
    )
    return (
        f'<g transform="translate({x} {y}) rotate({angle:.1f})"'
        f' opacity="0.92">{shape(path, fill, "#3a1500", 3)}{chevrons}</g>'
    )


def treasure():
    """Waits on the last cell."""
    x, y = place(64)
    return f'<g transform="translate({x - 22} {y - 16}) scale(0.34)">{crown()}</g>'


def background():
    board = (
        rounded(LEFT - 9, 640 - BOTTOM - 8 * CELL - 9, 8 * CELL + 18, 8 * CELL + 18, 18, "#7a4a12", "#3a1d04", 4)
        + "".join(cell(number) for number in range(1, 65))
        + "".join(slide(*ends) for ends in SLIDES)
        + treasure()
    )
    width, height, body = framed(scenery.beach())
    return width, height, body + board


def boat():
    return (
        64,
        64,
        symbol(
            shape("M8,40 H56 Q50,58 40,58 H22 Q12,58 8,40 Z", "url(#red)", "#4a0008", 3)
            + '<path d="M31,8 V40" stroke="#5d3204" stroke-width="4"/>'
            + shape("M34,9 Q56,20 54,36 H34 Z", "#fffdf2", "#8a6a3a", 2)
            + shape("M28,14 Q14,24 14,36 H28 Z", "#ffe27a", "#8a6a3a", 2)
            + '<path d="M10,45 H54" stroke="#fff" stroke-width="3" opacity="0.6"/>'
        ),
    )


def chest(is_open):
    lid = "M12,22 Q14,4 32,4 Q50,4 52,22 Z" if is_open else "M8,30 Q8,12 32,12 Q56,12 56,30 Z"
    coins = "".join(ball(x, y, 6, "yellowBall", "#8a4d08") for x, y in ((22, 26), (34, 22), (45, 27), (29, 30)))
    return (
        64,
        64,
        symbol(
            shape(lid, "url(#darkGold)", "#3a1d04", 3)
            + (coins if is_open else "")
            + shape("M8,30 H56 V54 Q56,58 52,58 H12 Q8,58 8,54 Z", "#a4591c", "#3a1d04", 3)
            + '<path d="M8,38 H56" stroke="url(#gold)" stroke-width="5"/>'
            + rounded(26, 32, 12, 14, 3, "url(#gold)", "#3a1d04", 2)
        ),
    )


PIPS = {
    1: ((36, 36),),
    2: ((20, 20), (52, 52)),
    3: ((20, 20), (36, 36), (52, 52)),
    4: ((20, 20), (52, 20), (20, 52), (52, 52)),
    5: ((20, 20), (52, 20), (36, 36), (20, 52), (52, 52)),
    6: ((20, 18), (52, 18), (20, 36), (52, 36), (20, 54), (52, 54)),
}


def die(value):
    pips = "".join(
        f'<circle cx="{x}" cy="{y}" r="7" fill="#c01024" stroke="#5c000c" stroke-width="1.5"/>' for x, y in PIPS[value]
    )
    return (
        76,
        80,
        symbol(
            gradient("ivory", "#ffffff", "#fff4dc", "#e2cfa4")
            + rounded(4, 4, 64, 64, 14, "url(#ivory)", "#7a5a2a", 3)
            + pips
        ),
    )


def panel():
    return (
        272,
        330,
        (
            gradient("chart", "#fff5d6", "#f2d79a")
            + rounded(5, 5, 262, 320, 24, "url(#chart)", "#7a4a12", 6)
            + rounded(14, 14, 244, 302, 18, "none", "#c89a4a", 2)
        ),
    )


def sparkles():
    return (
        240,
        240,
        "".join(
            f'<path d="{star(120 + 88 * cos(i * pi / 5), 120 + 88 * sin(i * pi / 5), 20 + 8 * (i % 2), 4, 4)}" '
            'fill="#fffbe0"/>'
            for i in range(10)
        )
        + '<circle cx="120" cy="120" r="80" fill="url(#glow)"/>',
    )


PICTURES = {
    "back": background,
    "boat": boat,
    "chest": lambda: chest(False),
    "chest_open": lambda: chest(True),
    "panel": panel,
    "sparkles": sparkles,
    "button": lambda: (230, 74, plain_button("green")),
    "button_off": lambda: (230, 74, plain_button("grey")),
    "close": lambda: (56, 56, small("×")),
    **{f"die_{n}": lambda n=n: die(n) for n in range(1, 7)},
}


if __name__ == "__main__":
    for name, draw in PICTURES.items():
        width, height, body = draw()
        render(width, height, body, f"../Popups/cruise/{name}.png")
    shrink("../Popups/cruise/back.png")
