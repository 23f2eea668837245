#!/usr/bin/env python3
"""Draws the pictures of the sample campaign's treasure hunt into ../Popups/treasure_map. As draw.py, whose shapes it
uses.
"""
from draw import ball, gradient, render, rounded, shape, small, star, symbol, text
from draw_cruise import chest
from draw_popups import plain_button

# Middles of the start and the stations, counted from above; the layout has them too.
WAY = ((120, 480), (250, 330), (430, 440), (610, 300), (800, 400))


def palm(x, y, scale):
    leaves = "".join(f'<path d="M0,-40 Q{dx},{-78 + abs(dx) / 3} {dx * 1.9},{-40 + abs(dx) / 4} Q{dx},{-56} 0,-40 Z" '
                     'fill="url(#green)" stroke="#0c4a12" stroke-width="2"/>' for dx in (-24, -12, 12, 24))
    return (f'<g transform="translate({x} {y}) scale({scale})">'
            f'<path d="M-4,0 Q4,-20 -2,-40 L4,-40 Q10,-20 5,0 Z" fill="#9a6a2a" stroke="#5d3204" stroke-width="2"/>{leaves}</g>')


def hill(x, y):
    return shape(f"M{x - 60},{y} Q{x - 26},{y - 74} {x},{y - 78} Q{x + 30},{y - 70} {x + 62},{y} Z", "#b98f4e", "#7a5a2a", 3)


def background():
    way = "M" + " L".join(f"{x},{y}" for x, y in WAY)
    path = (f'<path d="{way}" fill="none" stroke="#a0382a" stroke-width="9" stroke-dasharray="4 22" stroke-linecap="round"/>')
    compass = (f'<g transform="translate(850 150)"><circle r="44" fill="#f7e3b0" stroke="#7a4a12" stroke-width="4"/>'
               + shape(star(0, 0, 40, 10, 4), "url(#gold)", "#7a4a12", 2) + "</g>")
    return 960, 640, (gradient("chart", "#fbe9b8", "#ecc97e", "#d9a954") + rounded(30, 30, 900, 580, 40, "url(#chart)", "#2a0c00", 16)
                      + rounded(30, 30, 900, 580, 40, "none", "url(#gold)", 9)
                      + '<path d="M60,150 Q260,80 420,150 T900,230" fill="none" stroke="#c49a50" stroke-width="5" opacity="0.6"/>'
                      + '<path d="M60,560 Q300,500 500,560 T900,520" fill="none" stroke="#c49a50" stroke-width="5" opacity="0.6"/>'
                      + hill(420, 250) + hill(480, 262) + hill(700, 540) + palm(170, 230, 1.1) + palm(540, 520, 1.2)
                      + palm(730, 230, 1) + palm(330, 560, 0.9) + path + compass
                      + text(480, 108, 50, "TREASURE MAP", "url(#red)", "#fff7df", 8))


def panel():
    return 560, 400, (gradient("deep", "#8a4b1c", "#5a2a0c") + rounded(6, 6, 548, 388, 30, "url(#deep)", "#2a0c00", 10)
                      + rounded(6, 6, 548, 388, 30, "none", "url(#gold)", 6))


def station():
    return 96, 96, symbol(shape("M48,6 L88,28 V66 L48,88 L8,66 V28 Z", "url(#darkGold)", "#3a1d04", 4)
                          + '<path d="M34,32 L62,62 M62,32 L34,62" stroke="#a0101c" stroke-width="12" stroke-linecap="round"/>')


def shadow():
    return 120, 40, '<ellipse cx="60" cy="20" rx="54" ry="15" fill="#fff" opacity="0.55"/>'


def explorer():
    return 64, 84, symbol(ball(32, 38, 17, "yellowBall", "#7a4a12") + shape("M10,30 Q32,18 54,30 L46,26 Q44,6 32,6 Q20,6 18,26 Z", "#8a5a24", "#3a1d04", 3)
                          + shape("M16,76 Q14,54 32,54 Q50,54 48,76 Z", "url(#green)", "#0c4a12", 3)
                          + '<circle cx="26" cy="38" r="2.6" fill="#3a1d04"/><circle cx="38" cy="38" r="2.6" fill="#3a1d04"/>')


def arrow():
    return 74, 84, symbol(shape("M37,76 L8,42 H24 V8 H50 V42 H66 Z", "url(#green)", "#0c3a10", 4))


def flag():
    return 70, 84, symbol('<path d="M16,6 V78" stroke="#5d3204" stroke-width="6" stroke-linecap="round"/>'
                          + shape("M19,10 L60,22 L19,38 Z", "url(#red)", "#4a0008", 3))


PICTURES = {"back": background, "panel": panel, "station": station, "shadow": shadow, "explorer": explorer, "arrow": arrow,
            "flag": flag, "chest": lambda: chest(False), "chest_open": lambda: chest(True),
            "button": lambda: (230, 74, plain_button("green")), "close": lambda: (56, 56, small("×"))}


if __name__ == "__main__":
    for name, draw in PICTURES.items():
        width, height, body = draw()
        render(width, height, body, f"../Popups/treasure_map/{name}.png")
