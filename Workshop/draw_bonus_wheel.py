#!/usr/bin/env python3
"""Draws the wheel of the bonus game that several machines share, on the sheet bonus_wheel.png with its property list.
As draw_wheel.py, whose lamps and needle stand around it. """

from draw import rounded, shape, star
from draw_wheel import MIDDLE, SIZE, place
from sheets import gradient, sheet

SECTORS = 16
RADIUS = 200
COLORS = (
    ("#ff7a5a", "#a8101c"),
    ("#ffc94a", "#a85208"),
    ("#9be85a", "#1d7a12"),
    ("#4fe0c0", "#04665c"),
    ("#58c8ff", "#0a54b8"),
    ("#8a8cff", "#2c24a0"),
    ("#d07aff", "#6a14a0"),
    ("#ff84c4", "#a0145c"),
)


def sector(first, last, radius, fill, outline="none", width=0):
    """Degrees clockwise from the top."""
    return shape(
        f"M{MIDDLE},{MIDDLE} L{place(radius, first)} A{radius},{radius} 0 0 1 {place(radius, last)} Z",
        fill,
        outline,
        width,
    )


def disc():
    """The sectors around the top: the first one ends there."""
    angle = 360 / SECTORS
    fills = "".join(
        f'<radialGradient id="bonus{i}" gradientUnits="userSpaceOnUse" cx="{MIDDLE}" cy="{MIDDLE}" r="{RADIUS}">'
        f'<stop offset="0.2" stop-color="{dark}"/><stop offset="1" stop-color="{light}"/></radialGradient>'
        for i, (light, dark) in enumerate(COLORS)
    )
    return fills + "".join(
        sector((i - 1) * angle, i * angle, RADIUS, f"url(#bonus{i % len(COLORS)})", "#fff0a8", 2.5)
        for i in range(SECTORS)
    )


def rim():
    return f'<circle cx="{MIDDLE}" cy="{MIDDLE}" r="224" fill="url(#gold)" stroke="#5d2a04" stroke-width="6"/>'


def blur():
    """What the eye sees of a fast wheel: the colours run into each other."""
    turned = "".join(
        f'<g opacity="{0.5 if i else 1}" transform="rotate({i * 5.6} {MIDDLE} {MIDDLE})">{disc()}</g>' for i in range(4)
    )
    streaks = "".join(
        f'<circle cx="{MIDDLE}" cy="{MIDDLE}" r="{60 + i * 23}" fill="none" stroke="#fff" stroke-width="4"'
        ' opacity="0.16"/>'
        for i in range(6)
    )
    return turned + streaks


def hub():
    return (
        '<circle cx="60" cy="60" r="54" fill="url(#gold)" stroke="#5d2a04" stroke-width="5"/>'
        '<circle cx="60" cy="60" r="41" fill="url(#redBall)" stroke="#4a0008" stroke-width="3"/>'
        + shape(star(60, 60, 29, 13), "url(#gold)", "#5d2a04", 2)
    )


def highlight():
    """White, for a tint: the sector below the needle."""
    half = 180 / SECTORS
    return (
        f'<radialGradient id="win" gradientUnits="userSpaceOnUse" cx="{MIDDLE}" cy="{MIDDLE}" r="{RADIUS}">'
        '<stop offset="0.2" stop-color="#fff" stop-opacity="0"/><stop offset="1" stop-color="#fff"'
        ' stop-opacity="0.75"/></radialGradient>'
    ) + sector(-half, half, RADIUS + 2, "url(#win)", "#fff", 8)


def beams():
    return (
        f'<radialGradient id="ray" gradientUnits="userSpaceOnUse" cx="{MIDDLE}" cy="{MIDDLE}" r="228">'
        '<stop offset="0.3" stop-color="#fff3b0" stop-opacity="0.9"/><stop offset="1" stop-color="#ffd060"'
        ' stop-opacity="0"/></radialGradient>'
        + "".join(sector(i * 24, i * 24 + 12, 228, "url(#ray)") for i in range(15))
    )


def banner():
    return (
        gradient("night", "#5a2aa8", "#2c1068", "#180638")
        + rounded(6, 6, 508, 78, 36, "url(#night)", "#1d0848", 10)
        + rounded(6, 6, 508, 78, 36, "none", "url(#gold)", 5)
        + "".join(f'<circle cx="{x}" cy="{y}" r="5" fill="url(#bulbOn)"/>' for x in range(45, 490, 43) for y in (6, 84))
    )


PICTURES = {
    "bonus_wheel/face.png": (SIZE, SIZE, disc),
    "bonus_wheel/rim.png": (SIZE, SIZE, rim),
    "bonus_wheel/blur.png": (SIZE, SIZE, blur),
    "bonus_wheel/highlight.png": (SIZE, SIZE, highlight),
    "bonus_wheel/beams.png": (SIZE, SIZE, beams),
    "bonus_wheel/hub.png": (120, 120, hub),
    "bonus_wheel/banner.png": (520, 90, banner),
}


if __name__ == "__main__":
    sheet("bonus_wheel", PICTURES, 1420)
