#!/usr/bin/env python3
"""Draws the pictures of the sample campaign's crossword into Content/Popups/word_wheel."""
from math import cos, pi, sin

from draw import ball, rounded, shape, small, star, symbol, text
from draw_popups import framed, plain_button
from motifs import circle, scenery
from sheets import gradient, render, shrink

LETTERS = "PIRATESLNDXO"  # clockwise from the pointer, as in the layout's configuration
BONUSES = (0, 1, 0, 1, 0, 1, 0, 1)


def background():
    return framed(scenery.fairground(), "Word Wheel", "#3c0a5c")


def board():
    """What the puzzle and the wins lie on."""

    def plate(x, y, width, height, radius):
        return rounded(x, y, width, height, radius, "#160634", "#2a0c00", 10).replace(
            "/>", ' fill-opacity="0.86"/>'
        ) + rounded(x, y, width, height, radius, "none", "url(#gold)", 5)

    return 880, 420, plate(6, 8, 642, 402, 26) + plate(664, 70, 184, 104, 24)


def panel():
    return (
        560,
        400,
        (
            gradient("deep", "#7a3ad0", "#3a1480")
            + rounded(6, 6, 548, 388, 30, "url(#deep)", "#1a0640", 10)
            + rounded(6, 6, 548, 388, 30, "none", "url(#gold)", 6)
        ),
    )


def tile(fill, outline):
    return (
        56,
        56,
        rounded(3, 3, 50, 50, 9, fill, outline, 3)
        + '<rect x="8" y="7" width="40" height="14" rx="6" fill="#fff" opacity="0.3"/>',
    )


def ring(size, inner, marks, fills, font):
    """Sectors, seen from above, in a golden rim."""
    middle, outer, step = size / 2, size / 2 - 9, 2 * pi / len(marks)

    def point(radius, angle):
        return f"{middle + radius * sin(angle):.1f},{middle - radius * cos(angle):.1f}"

    body = ""
    for i, mark in enumerate(marks):
        a, b = (i - 0.5) * step, (i + 0.5) * step
        body += shape(
            (
                f"M{point(inner, a)} L{point(outer, a)} A{outer},{outer} 0 0 1"
                f" {point(outer, b)} L{point(inner, b)} A{inner},{inner} 0 0 0 {point(inner, a)} Z"
            ),
            fills[i % len(fills)],
            "#5d2a04",
            3,
        )
    body += (
        circle(middle, middle, outer, "url(#shade)")
        + circle(middle, middle, outer, "none", "#5d2a04", 16)
        + circle(middle, middle, outer, "none", "url(#gold)", 9)
    )
    radius = (inner + outer) / 2
    for i, mark in enumerate(marks):
        x, y = middle + radius * sin(i * step), middle - radius * cos(i * step)
        picture = (
            text(f"{x:.1f}", f"{y + font * 0.36:.1f}", font, mark, "#fff", "#3a1500", font / 6)
            if mark
            else shape(star(x, y, 17, 8), "url(#gold)", "#5d2a04", 2)
        )
        body += f'<g transform="rotate({i * 360 / len(marks):.1f} {x:.1f} {y:.1f})">{picture}</g>'
    return (
        size,
        size,
        gradient("shade", "rgba(255,255,255,0)", "rgba(255,255,255,0)", "rgba(30,0,60,0.45)", radial=True) + body,
    )


def bonuses():
    width, height, body = ring(
        262, 46, ["+1" if bonus else "" for bonus in BONUSES], ("url(#dark)", "url(#darkGold)"), 30
    )
    return (
        width,
        height,
        body
        + circle(131, 131, 46, "url(#gold)", "#5d2a04", 5)
        + circle(131, 131, 35, "url(#red)", "#5d2a04", 3)
        + shape(star(131, 132, 25, 11), "url(#gold)", "#5d2a04", 3),
    )


def rim():
    """Stands still around the wheel."""
    middle, radius = 250, 226
    bulbs = "".join(
        circle(
            middle + radius * sin(i * pi / 15), middle - radius * cos(i * pi / 15), 8, "url(#bulbOn)", "#5d3204", 2.4
        )
        for i in range(30)
    )
    return (
        500,
        500,
        (
            circle(middle, middle, radius, "none", "#2a0c00", 42)
            + circle(middle, middle, radius, "none", "url(#gold)", 35)
            + circle(middle, middle, radius, "none", "url(#red)", 22)
            + bulbs
        ),
    )


def pointer():
    return 60, 70, symbol(shape("M8,6 H52 L30,62 Z", "url(#red)", "#4a0008", 4))


def lamp():
    return 80, 80, circle(40, 40, 36, "url(#gold)", "#5d2a04", 4) + ball(40, 40, 24, "bulbOn", "#8a5a08")


def frame():
    return 128, 128, rounded(4, 4, 120, 120, 14, "none", "url(#gold)", 7)


PICTURES = {
    "back": background,
    "board": board,
    "rim": rim,
    "panel": panel,
    "tile": lambda: tile("url(#dark)", "#9a6ae0"),
    "tile_open": lambda: tile("#fff6dc", "#b9862a"),
    "tile_gold": lambda: tile("url(#gold)", "#7a4a08"),
    "outline": lambda: (62, 62, rounded(1, 1, 60, 60, 12, "#12052e")),
    "word_frame": frame,
    "pointer": pointer,
    "stop_lamp": lamp,
    "letters": lambda: ring(420, 130, LETTERS, ("url(#red)", "url(#blue)", "url(#green)"), 46),
    "bonuses": bonuses,
    "button": lambda: (230, 74, plain_button("green")),
    "button_off": lambda: (230, 74, plain_button("grey")),
    "close": lambda: (56, 56, small("×")),
    "info": lambda: (56, 56, small("i")),
}


if __name__ == "__main__":
    for name, draw in PICTURES.items():
        width, height, body = draw()
        render(width, height, body, f"../Popups/word_wheel/{name}.png")
    shrink(*(f"../Popups/word_wheel/{name}.png" for name in ("back", "letters", "bonuses", "rim")))
