#!/usr/bin/env python3
"""Draws the prize wheel of the special bonus, on the sheet wheel.png with its property list."""
import math

from draw import headline, rounded, shape, star
from draw_daily_bonus import spin
from motifs import on_circle
from sheets import gradient, sheet

SIZE = 460
MIDDLE = SIZE / 2
SECTORS = 12
COLORS = (("#ff6a5a", "#b00018"), ("#9be85a", "#1d7a12"), ("#58d8ff", "#0a62c8"), ("#c66bff", "#6a14b0"))


def place(radius, degrees):
    """Clockwise from the top."""
    angle = math.radians(degrees - 90)
    return f"{on_circle(MIDDLE, MIDDLE, radius, angle)}"


def sector(index, radius, fill, outline="#fff0a8", width=3):
    angle = 360 / SECTORS
    return shape(
        (
            f"M{MIDDLE},{MIDDLE} L{place(radius, index * angle)} A{radius},{radius} 0 0 1"
            f" {place(radius, (index + 1) * angle)} Z"
        ),
        fill,
        outline,
        width,
    )


def face():
    fills = "".join(
        f'<radialGradient id="sector{i}" gradientUnits="userSpaceOnUse" cx="{MIDDLE}" cy="{MIDDLE}" r="200">'
        f'<stop offset="0.2" stop-color="{dark}"/><stop offset="1" stop-color="{light}"/></radialGradient>'
        for i, (light, dark) in enumerate(COLORS)
    )
    pegs = "".join(
        f'<circle cx="{place(212, i * 30).split(",")[0]}" cy="{place(212, i * 30).split(",")[1]}" r="6" '
        'fill="#fffbe0" stroke="#7a4303" stroke-width="2"/>'
        for i in range(SECTORS)
    )
    return (
        fills
        + f'<circle cx="{MIDDLE}" cy="{MIDDLE}" r="224" fill="url(#gold)" stroke="#5d2a04" stroke-width="6"/>'
        + "".join(sector(i, 200, f"url(#sector{i % len(COLORS)})") for i in range(SECTORS))
        + pegs
        + f'<circle cx="{MIDDLE}" cy="{MIDDLE}" r="44" fill="url(#gold)" stroke="#5d2a04" stroke-width="5"/>'
        f'<circle cx="{MIDDLE}" cy="{MIDDLE}" r="33" fill="url(#redBall)" stroke="#4a0008" stroke-width="3"/>'
        + shape(star(MIDDLE, MIDDLE, 22, 10), "url(#gold)", "#5d2a04", 2)
    )


def blur():
    rings = "".join(
        f'<circle cx="{MIDDLE}" cy="{MIDDLE}" r="{50 + i * 10}" fill="none" stroke="{COLORS[i % 4][0]}" '
        'stroke-width="11" opacity="0.55"/>'
        for i in range(15)
    )
    return rings


def bulbs(odd):
    lights = ""
    for i in range(24):
        x, y = place(213, i * 15 + 7.5).split(",")
        if i % 2 == odd:
            lights += (
                f'<circle cx="{x}" cy="{y}" r="13" fill="#ffe9a0" opacity="0.35"/><circle cx="{x}" cy="{y}" r="7"'
                ' fill="url(#bulbOn)"/>'
            )
        else:
            lights += f'<circle cx="{x}" cy="{y}" r="7" fill="url(#bulbOff)"/>'
    return lights


def highlight():
    """The sector under the pointer."""
    angle = 15
    return (
        f'<radialGradient id="win" gradientUnits="userSpaceOnUse" cx="{MIDDLE}" cy="{MIDDLE}" r="200"><stop offset="0" '
        'stop-color="#fff" stop-opacity="0.1"/><stop offset="1" stop-color="#fff" stop-opacity="0.6"/></radialGradient>'
        + shape(
            f"M{MIDDLE},{MIDDLE} L{place(202, -angle)} A202,202 0 0 1 {place(202, angle)} Z", "url(#win)", "#fffbd0", 7
        )
    )


def needle():
    return (
        shape("M30,96 C4,60 6,8 30,8 C54,8 56,60 30,96 Z", "url(#red)", "#4a0008", 5)
        + '<circle cx="30" cy="30" r="11" fill="url(#gold)" stroke="#5d2a04" stroke-width="3"/>'
    )


def plate():
    return (
        gradient("offer", "#7b3fd0", "#3a1480", "#220a52")
        + rounded(5, 5, 70, 70, 22, "url(#offer)", "#1d0848", 8)
        + rounded(5, 5, 70, 70, 22, "none", "url(#gold)", 4)
    )


def shade():
    """Darkens the wheel until it can be spun."""
    return f'<circle cx="{MIDDLE}" cy="{MIDDLE}" r="227" fill="#0c0322" opacity="0.72"/>'


def title():
    return '<g filter="url(#shadow)">' + headline(210, 74, 70, "Special Bonus", "#3a0a5e", 20, "#c3131f", 9) + "</g>"


def reel_frame():
    """Around a window of 200 x 130; two arrows point at its middle."""
    bulbs = "".join(
        f'<circle cx="{x}" cy="{y}" r="5" fill="url(#bulbOn)" stroke="#5d3204" stroke-width="1.5"/>'
        for x in range(24, 240, 24)
        for y in (13, 167)
    )
    return (
        '<path fill-rule="evenodd" d="M24,2 H236 Q258,2 258,24 V156 Q258,178 236,178 H24 Q2,178 2,156 V24 Q2,2 24,2 Z'
        ' M34,25 Q30,25 30,29 V151 Q30,155 34,155 H226 Q230,155 230,151 V29 Q230,25 226,25 Z" fill="url(#gold)"'
        f' stroke="#5d2a04" stroke-width="4"/>{bulbs}'
        + shape("M12,72 L44,90 L12,108 Z", "url(#red)", "#fff0a8", 3)
        + shape("M248,72 L216,90 L248,108 Z", "url(#red)", "#fff0a8", 3)
    )


def reel():
    return gradient("reelStrip", "#6f5a9c", "#f2ecff", "#ffffff", "#f2ecff", "#6f5a9c") + rounded(
        0, 0, 200, 130, 0, "url(#reelStrip)"
    )


PICTURES = {
    "wheel/face.png": (SIZE, SIZE, face),
    "wheel/blur.png": (SIZE, SIZE, blur),
    "wheel/lights_1.png": (SIZE, SIZE, lambda: bulbs(0)),
    "wheel/lights_2.png": (SIZE, SIZE, lambda: bulbs(1)),
    "wheel/highlight.png": (SIZE, SIZE, highlight),
    "wheel/needle.png": (60, 104, needle),
    "wheel/plate.png": (80, 80, plate),
    "wheel/shade.png": (SIZE, SIZE, shade),
    "wheel/title.png": (420, 100, title),
    "wheel/reel_frame.png": (260, 180, reel_frame),
    "wheel/reel.png": (200, 130, reel),
}
for _state in ("normal", "pressed", "disabled"):
    PICTURES[f"wheel/spin_{_state}.png"] = (260, 96, lambda state=_state: spin(state))


if __name__ == "__main__":
    sheet("wheel", PICTURES, 1024)
