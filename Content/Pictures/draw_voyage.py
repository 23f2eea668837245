#!/usr/bin/env python3
"""Draws the pictures of the sample campaign's voyage into ../Popups/voyage. As draw.py, whose shapes it uses."""
from draw import ball, gradient, render, rounded, shape, small, star, symbol, text
from draw_cruise import boat, wave
from draw_popups import plain_button
from draw_treasure_map import palm

# Middles of the islands, counted from above; the layout has them too.
ISLANDS = ((220, 290), (390, 400), (560, 270), (700, 400), (845, 280))


def island(x, y):
    return (f'<ellipse cx="{x}" cy="{y + 6}" rx="82" ry="40" fill="#fff" opacity="0.35"/>'
            f'<ellipse cx="{x}" cy="{y}" rx="72" ry="33" fill="#f7d98a" stroke="#b07a2a" stroke-width="3"/>'
            f'<ellipse cx="{x - 6}" cy="{y - 8}" rx="46" ry="18" fill="#6fc24a"/>' + palm(x - 34, y - 6, 1.1))


def background():
    sea = "".join(wave(y) for y in range(70, 520, 44))
    return 960, 640, (gradient("seaway", "#4fd8f0", "#1480c8", "#083a80") + rounded(30, 30, 900, 580, 40, "url(#seaway)", "#2a0c00", 16)
                      + '<clipPath id="inside"><rect x="34" y="34" width="892" height="572" rx="36"/></clipPath>'
                      + f'<g clip-path="url(#inside)">{sea}<rect x="30" y="508" width="900" height="110" fill="#5a2a0c"/>'
                        '<rect x="30" y="508" width="900" height="6" fill="url(#gold)"/></g>'
                      + rounded(30, 30, 900, 580, 40, "none", "url(#gold)", 9) + "".join(island(*place) for place in ISLANDS)
                      + text(480, 112, 50, "ISLAND VOYAGE", "url(#gold)", "#06305a", 8))


def panel():
    return 560, 400, (gradient("deep", "#1f7fb8", "#0a3a70") + rounded(6, 6, 548, 388, 30, "url(#deep)", "#04203c", 10)
                      + rounded(6, 6, 548, 388, 30, "none", "url(#gold)", 6))


def coins():
    return 84, 60, symbol("".join(ball(x, y, 13, "yellowBall", "#8a4d08") for x, y in ((22, 40), (44, 42), (64, 39), (34, 24), (54, 23))))


def bar(fill):
    return 210, 20, rounded(2, 2, 206, 16, 8, fill, "#2a0c00", 2)


PICTURES = {"back": background, "panel": panel, "coins": coins, "boat": boat, "track": lambda: bar("#2a1206"),
            "track_full": lambda: bar("url(#gold)"), "button": lambda: (230, 74, plain_button("green")),
            "close": lambda: (56, 56, small("×")), "info": lambda: (56, 56, small("i")), "map": lambda: (56, 56, small("") + shape(star(28, 26, 19, 6, 4), "#fff", "#6a000c", 2))}


if __name__ == "__main__":
    for name, draw in PICTURES.items():
        width, height, body = draw()
        render(width, height, body, f"../Popups/voyage/{name}.png")
