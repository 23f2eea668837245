#!/usr/bin/env python3
"""Draws the photograph that tells what a bonus game has won, on the sheet bonus_snapshot.png with its property list.
Then pngquant makes the pictures small."""

from draw import at, button, coin, rounded, shape
from motifs import animals, sunbeams
from sheets import gradients, sheet, shrink


def photograph():
    """Animals under a shower of coins, in a white frame with room for a few words; 600 × 470."""
    rays = sunbeams(300, 190, 420, 24, wide=0.13, opacity=0.25)
    coins = "".join(
        f'<g transform="translate({x} {y}) rotate({turn} 32 32) scale({scale})">{coin()}</g>'
        for x, y, turn, scale in (
            (52, 54, -20, 0.9),
            (476, 50, 24, 0.8),
            (64, 136, 30, 0.55),
            (500, 130, 8, 0.55),
            (170, 42, -8, 0.5),
            (398, 40, 14, 0.45),
        )
    )
    friends = "".join(
        at(x, y, scale, draw())
        for draw, x, y, scale in (
            (animals.giraffe, 128, 264, 1.3),
            (animals.elephant, 472, 268, 1.2),
            (animals.lion, 300, 278, 1.5),
        )
    )
    return (
        '<filter id="lifted" x="-10%" y="-10%" width="120%" height="125%"><feGaussianBlur in="SourceAlpha"'
        ' stdDeviation="7"/><feOffset dy="6"/><feComponentTransfer result="dark"><feFuncA type="linear"'
        ' slope="0.5"/></feComponentTransfer><feMerge><feMergeNode in="dark"/>'
        '<feMergeNode in="SourceGraphic"/></feMerge></filter>'
        + gradients(dusk=("#5a1a9c", "#a02a8c", "#ff8a3c"))
        + f'<g filter="url(#lifted)">{rounded(16, 12, 568, 438, 10, "#fffdf4", "#d8ccb0", 3)}</g><clipPath id="film">'
        '<rect x="42" y="38" width="516" height="304" rx="4"/></clipPath><g clip-path="url(#film)"><rect x="42" y="38"'
        ' width="516" height="304" fill="url(#dusk)"/>'
        + rays
        + coins
        + '<path d="M42,300 Q300,262 558,300 V342 H42 Z" fill="#c8862a"/>'
        + friends
        + "</g>"
        + rounded(42, 38, 516, 304, 4, "none", "#5c4a38", 3)
    )


def tape():
    """What holds it on the wall; 130 × 44."""
    return shape(
        "M4,8 L12,2 L20,8 L28,2 H126 L118,12 L126,22 L118,32 L126,42 H28 L20,36 L12,42 L4,36 Z",
        "#ffe9a0",
        "#d8b860",
        2,
        opacity=0.85,
    )


def back(pressed=False, fill="url(#green)"):
    return button(240, 80, fill, "#07380a", "", pressed)


PICTURES = {
    "bonus_snapshot/photograph.png": (600, 470, photograph),
    "bonus_snapshot/tape.png": (130, 44, tape),
    "bonus_snapshot/button.png": (240, 80, back),
    "bonus_snapshot/button_pressed.png": (240, 80, lambda: back(True)),
    "bonus_snapshot/button_disabled.png": (240, 80, lambda: back(fill="url(#gold)")),
}


if __name__ == "__main__":
    sheet("bonus_snapshot", PICTURES, 860)
    shrink("bonus_snapshot.png")
