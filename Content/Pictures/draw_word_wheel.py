#!/usr/bin/env python3
"""Draws the pictures of the sample campaign's crossword into ../Popups/word_wheel. As draw.py, whose shapes it uses."""
from math import cos, pi, sin

from draw import ball, gradient, render, rounded, shape, small, star, symbol, text
from draw_popups import plain_button

LETTERS = "PIRATESLNDXO"  # clockwise from the pointer, as in the layout's configuration
BONUSES = (0, 1, 0, 1, 0, 1, 0, 1)


def background():
    return 960, 640, (gradient("night", "#5a2ab0", "#2c1268", "#140636") + rounded(30, 30, 900, 580, 40, "url(#night)", "#2a0c00", 16)
                      + rounded(30, 30, 900, 580, 40, "none", "url(#gold)", 9)
                      + "".join(f'<path d="{star(x, y, 9, 3, 4)}" fill="#fff" opacity="0.35"/>'
                                for x, y in ((90, 120), (160, 520), (880, 470), (820, 130), (480, 580), (240, 90), (700, 560)))
                      + text(480, 106, 50, "WORD WHEEL", "url(#gold)", "#2a0c50", 8))


def panel():
    return 560, 400, (gradient("deep", "#7a3ad0", "#3a1480") + rounded(6, 6, 548, 388, 30, "url(#deep)", "#1a0640", 10)
                      + rounded(6, 6, 548, 388, 30, "none", "url(#gold)", 6))


def tile(fill, outline):
    return 56, 56, rounded(3, 3, 50, 50, 9, fill, outline, 3) + '<rect x="8" y="7" width="40" height="14" rx="6" fill="#fff" opacity="0.3"/>'


def sector(middle, inner, outer, start, end, fill):
    corners = [(middle + r * sin(a), middle - r * cos(a)) for r, a in ((inner, start), (outer, start), (outer, end), (inner, end))]
    (ax, ay), (bx, by), (cx, cy), (dx, dy) = corners
    return shape(f"M{ax:.1f},{ay:.1f} L{bx:.1f},{by:.1f} A{outer},{outer} 0 0 1 {cx:.1f},{cy:.1f} L{dx:.1f},{dy:.1f} "
                 f"A{inner},{inner} 0 0 0 {ax:.1f},{ay:.1f} Z", fill, "#3a1500", 3)


def ring(size, inner, marks, fills, font):
    middle, outer, step = size / 2, size / 2 - 6, 2 * pi / len(marks)
    body = "".join(sector(middle, inner, outer, (i - 0.5) * step, (i + 0.5) * step, fills[i % len(fills)]) for i in range(len(marks)))
    radius = (inner + outer) / 2
    for i, mark in enumerate(marks):
        x, y = middle + radius * sin(i * step), middle - radius * cos(i * step)
        picture = (text(f"{x:.1f}", f"{y + font * 0.36:.1f}", font, mark, "#fff", "#3a1500", 6) if mark
                   else shape(star(x, y, 15, 7), "#b98ae8", "#3a1500", 2))
        body += f'<g transform="rotate({i * 360 / len(marks):.1f} {x:.1f} {y:.1f})">{picture}</g>'
    return size, size, body


def pointer():
    return 60, 70, symbol(shape("M8,6 H52 L30,62 Z", "url(#red)", "#4a0008", 4))


def lamp():
    return 60, 60, ball(30, 30, 20, "bulbOn", "#8a5a08")


def frame():
    return 128, 128, rounded(4, 4, 120, 120, 14, "none", "url(#gold)", 7)


PICTURES = {"back": background, "panel": panel, "tile": lambda: tile("url(#dark)", "#9a6ae0"),
            "tile_open": lambda: tile("#fff6dc", "#b9862a"), "tile_gold": lambda: tile("url(#gold)", "#7a4a08"),
            "outline": lambda: (62, 62, rounded(1, 1, 60, 60, 12, "#12052e")), "word_frame": frame, "pointer": pointer, "stop_lamp": lamp,
            "letters": lambda: ring(420, 130, LETTERS, ("url(#red)", "url(#blue)", "url(#green)"), 46),
            "bonuses": lambda: ring(262, 46, ["+1" if bonus else "" for bonus in BONUSES], ("url(#dark)", "url(#darkGold)"), 30),
            "button": lambda: (230, 74, plain_button("green")), "button_off": lambda: (230, 74, plain_button("grey")), "close": lambda: (56, 56, small("×")),
            "info": lambda: (56, 56, small("i"))}


if __name__ == "__main__":
    for name, draw in PICTURES.items():
        width, height, body = draw()
        render(width, height, body, f"../Popups/word_wheel/{name}.png")
