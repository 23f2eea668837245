#!/usr/bin/env python3
"""Draws the popups of the sample challenges into Content/Popups/mission_board and Content/Popups/daily_missions."""
from draw import ball, coin, rounded, shape, small, star, symbol
from draw_offers import board, heap, rays
from draw_popups import plain_button
from sheets import gradient, render


def background():
    body = (
        '<clipPath id="inside"><rect x="30" y="30" width="900" height="580" rx="36"/></clipPath>'
        + board(30, 30, 900, 580, "#e0661c", "#5a1408")
        + (
            f'<g clip-path="url(#inside)">{rays(700, 330, 760, 22, "#ffd76a", 0.12)}'
            '<path d="M30,610 V470 Q200,430 330,480 T640,470 T930,450 V610 Z" fill="#3c0d06" opacity="0.6"/></g>'
        )
        + rounded(30, 30, 900, 580, 36, "none", "url(#gold)", 8)
    )
    return 960, 640, body


def row():
    return (
        450,
        118,
        (
            gradient("plank", "#b5672a", "#7a3c14", "#57260a")
            + rounded(4, 4, 442, 110, 20, "url(#plank)", "#2a0c00", 6)
            + rounded(4, 4, 442, 110, 20, "none", "url(#gold)", 3)
            + '<path d="M24,40 H426 M24,78 H426" stroke="#3a1504" stroke-width="2" opacity="0.35"/>'
        ),
    )


def machine():
    return (
        340,
        400,
        (
            gradient("cabinet", "#ff6a5a", "#c4121f", "#5c0010")
            + rounded(10, 30, 320, 360, 44, "url(#cabinet)", "#2a0206", 8)
            + rounded(10, 30, 320, 360, 44, "none", "url(#gold)", 6)
            + rounded(34, 96, 272, 190, 20, "#1d0b3f", "url(#gold)", 6)
            + rounded(60, 4, 220, 60, 24, "url(#gold)", "#5d2a04", 5)
            + rounded(34, 306, 272, 60, 18, "#2a0206", "url(#darkGold)", 4)
        ),
    )


def bulbs(lit):
    places = [(26, y) for y in range(80, 370, 36)] + [(314, y) for y in range(80, 370, 36)]
    return (
        340,
        400,
        "".join(
            f'<circle cx="{x}" cy="{y}" r="6" fill="url(#bulb{"On" if (i + lit) % 2 else "Off"})" '
            'stroke="#5d2a04" stroke-width="1.5"/>'
            for i, (x, y) in enumerate(places)
        ),
    )


def handle():
    return (
        70,
        220,
        symbol(
            '<path d="M22,196 V60" stroke="url(#gold)" stroke-width="16" stroke-linecap="round"/>'
            '<path d="M18,190 V66" stroke="#fff" stroke-width="3" opacity="0.6"/>'
            + rounded(6, 176, 34, 34, 8, "url(#darkGold)", "#3a1d04", 3)
            + ball(23, 40, 22, "redBall", "#5c000c")
        ),
    )


def lamp(is_on):
    light = '<circle cx="28" cy="28" r="28" fill="url(#glow)"/>' if is_on else ""
    return 56, 56, light + shape(star(28, 29, 22, 10), "url(#gold)" if is_on else "#4b2a52", "#2a0206", 3)


def calendar():
    rings = "".join(rounded(x - 7, 44, 14, 44, 7, "url(#gold)", "#5d2a04", 3) for x in range(230, 760, 106))
    return (
        960,
        640,
        (
            gradient("page", "#fffdf2", "#f5e2b0")
            + board(120, 66, 720, 508, "#2f86d8", "#0b2c66")
            + rounded(150, 96, 660, 448, 24, "url(#page)", "#0a1c40", 4)
            + rounded(150, 96, 660, 84, 24, "url(#red)", "#4a0008", 4)
            + rings
        ),
    )


def plate():
    return (
        620,
        96,
        (
            gradient("plate", "#ffe9ae", "#f0bd5a")
            + rounded(3, 3, 614, 90, 18, "url(#plate)", "#a9650d", 4)
            + rounded(10, 7, 600, 20, 10, "url(#shine)", opacity=0.5)
        ),
    )


def bubble():
    return (
        420,
        96,
        (
            gradient("bubble", "#3a1a70", "#1b0b3d")
            + shape(
                "M22,6 H398 Q414,6 414,22 V60 Q414,76 398,76 H232 L210,94 L188,76 H22 Q6,76 6,60 V22 Q6,6 22,6 Z",
                "url(#bubble)",
                "url(#gold)",
                4,
            )
        ),
    )


def GREEN():
    return (230, 74, plain_button("green"))


def CLOSE():
    return (56, 56, small("×"))


def DONE():
    return (70, 60, symbol(shape("M8,30 L18,20 L28,31 L52,6 L62,16 L28,50 Z", "url(#green)", "#0b4d0c", 3)))


BOARD = {
    "back": background,
    "row": row,
    "machine": machine,
    "bulbs_0": lambda: bulbs(0),
    "bulbs_1": lambda: bulbs(1),
    "handle": handle,
    "lamp": lambda: lamp(False),
    "lamp_on": lambda: lamp(True),
    "heap": lambda: heap(5),
    "coin": lambda: (64, 64, coin()),
    "ray": lambda: (272, 190, f'<svg width="272" height="190">{rays(136, 95, 200, 12, "#ffe27a", 0.5)}</svg>'),
    "green": GREEN,
    "blue": lambda: (230, 74, plain_button("blue")),
    "done": DONE,
    "close": CLOSE,
}
MISSIONS = {
    "back": calendar,
    "row": plate,
    "bubble": bubble,
    "green": GREEN,
    "done": DONE,
    "close": CLOSE,
    "question": lambda: (56, 56, small("?")),
    "coin": lambda: (64, 64, coin()),
}


if __name__ == "__main__":
    for folder, pictures in (("mission_board", BOARD), ("daily_missions", MISSIONS)):
        for name, draw in pictures.items():
            width, height, body = draw()
            render(width, height, body, f"../Popups/{folder}/{name}.png")
