#!/usr/bin/env python3
"""Draws the prize wheel of the special bonus, on the sheet wheel.png with its property list. As draw.py, whose shapes it
uses.
"""
import math

from draw import gradient, rounded, shape, sheet, star

SIZE = 460
MIDDLE = SIZE / 2
SECTORS = 12
COLORS = (("#ff6a5a", "#b00018"), ("#9be85a", "#1d7a12"), ("#58d8ff", "#0a62c8"), ("#c66bff", "#6a14b0"))


def place(radius, degrees):
    """Clockwise from the top."""
    angle = math.radians(degrees - 90)
    return f"{MIDDLE + radius * math.cos(angle):.1f},{MIDDLE + radius * math.sin(angle):.1f}"


def sector(index, radius, fill, outline="#fff0a8", width=3):
    angle = 360 / SECTORS
    return shape(f"M{MIDDLE},{MIDDLE} L{place(radius, index * angle)} A{radius},{radius} 0 0 1 {place(radius, (index + 1) * angle)} Z",
                 fill, outline, width)


def face():
    fills = "".join(f'<radialGradient id="sector{i}" gradientUnits="userSpaceOnUse" cx="{MIDDLE}" cy="{MIDDLE}" r="200">'
                    f'<stop offset="0.2" stop-color="{dark}"/><stop offset="1" stop-color="{light}"/></radialGradient>'
                    for i, (light, dark) in enumerate(COLORS))
    pegs = "".join(f'<circle cx="{place(212, i * 30).split(",")[0]}" cy="{place(212, i * 30).split(",")[1]}" r="6" '
                   'fill="#fffbe0" stroke="#7a4303" stroke-width="2"/>' for i in range(SECTORS))
    return (fills + f'<circle cx="{MIDDLE}" cy="{MIDDLE}" r="224" fill="url(#gold)" stroke="#5d2a04" stroke-width="6"/>'
            + "".join(sector(i, 200, f"url(#sector{i % len(COLORS)})") for i in range(SECTORS)) + pegs
            + f'<circle cx="{MIDDLE}" cy="{MIDDLE}" r="44" fill="url(#gold)" stroke="#5d2a04" stroke-width="5"/>'
            f'<circle cx="{MIDDLE}" cy="{MIDDLE}" r="33" fill="url(#redBall)" stroke="#4a0008" stroke-width="3"/>'
            + shape(star(MIDDLE, MIDDLE, 22, 10), "url(#gold)", "#5d2a04", 2))


def blur():
    rings = "".join(f'<circle cx="{MIDDLE}" cy="{MIDDLE}" r="{50 + i * 10}" fill="none" stroke="{COLORS[i % 4][0]}" '
                    'stroke-width="11" opacity="0.55"/>' for i in range(15))
    return rings


def bulbs(odd):
    lights = ""
    for i in range(24):
        x, y = place(213, i * 15 + 7.5).split(",")
        if i % 2 == odd:
            lights += f'<circle cx="{x}" cy="{y}" r="13" fill="#ffe9a0" opacity="0.35"/><circle cx="{x}" cy="{y}" r="7" fill="url(#bulbOn)"/>'
        else:
            lights += f'<circle cx="{x}" cy="{y}" r="7" fill="url(#bulbOff)"/>'
    return lights


def highlight():
    """The sector under the pointer."""
    angle = 15
    return (f'<radialGradient id="win" gradientUnits="userSpaceOnUse" cx="{MIDDLE}" cy="{MIDDLE}" r="200"><stop offset="0" '
            'stop-color="#fff" stop-opacity="0.1"/><stop offset="1" stop-color="#fff" stop-opacity="0.6"/></radialGradient>'
            + shape(f"M{MIDDLE},{MIDDLE} L{place(202, -angle)} A202,202 0 0 1 {place(202, angle)} Z", "url(#win)", "#fffbd0", 7))


def needle():
    return (shape("M30,96 C4,60 6,8 30,8 C54,8 56,60 30,96 Z", "url(#red)", "#4a0008", 5)
            + '<circle cx="30" cy="30" r="11" fill="url(#gold)" stroke="#5d2a04" stroke-width="3"/>')


def plate():
    return (gradient("offer", "#7b3fd0", "#3a1480", "#220a52") + rounded(5, 5, 70, 70, 22, "url(#offer)", "#1d0848", 8)
            + rounded(5, 5, 70, 70, 22, "none", "url(#gold)", 4))


PICTURES = {"wheel/face.png": (SIZE, SIZE, face), "wheel/blur.png": (SIZE, SIZE, blur),
            "wheel/lights_1.png": (SIZE, SIZE, lambda: bulbs(0)), "wheel/lights_2.png": (SIZE, SIZE, lambda: bulbs(1)),
            "wheel/highlight.png": (SIZE, SIZE, highlight), "wheel/needle.png": (60, 104, needle),
            "wheel/plate.png": (80, 80, plate)}


if __name__ == "__main__":
    sheet("wheel", PICTURES, 1024)
