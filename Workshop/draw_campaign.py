#!/usr/bin/env python3
"""Draws the pictures of the sample campaign's counter: the sheet of its pack in Content/Campaigns/summer."""
from draw import rounded, shape, star
from sheets import gradient, sheet

PACK = "../Campaigns/summer/"


def porthole():
    return gradient("night", "#2b6cc4", "#123a86", "#081c4c") + '<circle cx="36" cy="36" r="31" fill="url(#night)"/>'


def sea():
    """Rises behind the porthole; two waves long and deep enough for all of it."""
    wave = "M0,12 Q12,2 24,12 T48,12 T72,12 T96,12 V84 H0 Z"
    return (
        gradient("water", "#9df6ff", "#2cc5f0", "#0a76c9")
        + shape(wave, "url(#water)", "#e9ffff", 2)
        + '<circle cx="30" cy="34" r="3" fill="#fff" opacity="0.6"/><circle cx="52" cy="50" r="4" fill="#fff" '
        'opacity="0.45"/><circle cx="66" cy="30" r="2.5" fill="#fff" opacity="0.6"/>'
    )


def rim():
    studs = "".join(
        f'<circle cx="{x}" cy="{y}" r="2.6" fill="#fff6c0" stroke="#8a4d08" stroke-width="1"/>'
        for x, y in ((36, 5), (67, 36), (36, 67), (5, 36))
    )
    return (
        '<circle cx="36" cy="36" r="31" fill="none" stroke="#5d2a04" stroke-width="9"/>'
        '<circle cx="36" cy="36" r="31" fill="none" stroke="url(#gold)" stroke-width="6"/>'
        + studs
        + '<path d="M14,30 Q18,15 34,13" fill="none" stroke="#fff" stroke-width="4" stroke-linecap="round" '
        'opacity="0.55"/>'
    )


PICTURES = {
    "summer/porthole.png": (72, 72, porthole),
    "summer/hole.png": (72, 72, lambda: '<circle cx="36" cy="36" r="30" fill="#fff"/>'),
    "summer/sea.png": (96, 84, sea),
    "summer/rim.png": (72, 72, rim),
    "summer/star.png": (56, 56, lambda: shape(star(28, 29, 25, 11), "url(#gold)", "#6b3300", 3)),
    "summer/panel.png": (
        144,
        92,
        lambda: gradient("plate", "#2f86d8", "#17509f", "#0b2c66")
        + rounded(2, 2, 140, 88, 14, "url(#plate)", "url(#gold)", 3)
        + rounded(9, 6, 126, 14, 6, "url(#shine)", opacity=0.35),
    ),
    "summer/groove.png": (150, 16, lambda: rounded(1, 1, 148, 14, 7, "#06183a", "#000c22", 1)),
    "summer/bar.png": (
        146,
        12,
        lambda: gradient("fill", "#d9ffa0", "#5ed62b", "#1f8f12") + rounded(0, 0, 146, 12, 6, "url(#fill)"),
    ),
}

if __name__ == "__main__":
    sheet(PACK + "summer", PICTURES, 256)
