#!/usr/bin/env python3
"""Draws what the panel of a game's jackpots is made of: the sheet jackpots.png with its property list."""
from draw import rounded, shape, text
from sheets import gradient, sheet

COLORS = {
    "green": ("#7bf06a", "#1f9a34", "#07451a"),
    "purple": ("#c98aff", "#7b2fd0", "#34107a"),
    "red": ("#ff8a7b", "#d3202c", "#6b0010"),
}


def plaque(color, lit):
    dark = '<rect x="3" y="3" width="234" height="58" rx="16" fill="#0a0416" opacity="0.55"/>'
    return (
        gradient(color + "Face", *COLORS[color])
        + rounded(3, 3, 234, 58, 16, f"url(#{color}Face)", "url(#gold)", 4)
        + rounded(12, 24, 216, 30, 12, "#12072c")
        + rounded(14, 7, 212, 12, 6, "url(#shine)")
        + ("" if lit else dark)
    )


def tooltip(color, arrow):
    """A bubble below its jackpot."""
    tip = {"left": 50, "mid": 128, "right": 206}[arrow]
    path = (
        f"M22,20 H{tip - 14} L{tip},4 L{tip + 14},20 H234 Q252,20 252,38 V82 Q252,100 234,100 H22 Q4,100 4,82 V38 "
        "Q4,20 22,20 Z"
    )
    return gradient(color + "Edge", *COLORS[color]) + shape(path, "#1d0b3f", f"url(#{color}Edge)", 5)


def reel_word(word, size, color):
    return text(75, 100 + size * 0.36, size, word, color, "#3a0510", size * 0.16)


PICTURES = {"jackpot/title.png": (120, 26, lambda: text(60, 20, 20, "JACKPOT", "#ffe27a", "#3a0510", 5))}
for _color in COLORS:
    PICTURES[f"jackpot/{_color}_off.png"] = (240, 64, lambda color=_color: plaque(color, False))
    PICTURES[f"jackpot/{_color}_on.png"] = (240, 64, lambda color=_color: plaque(color, True))
    for _arrow in ("left", "mid", "right"):
        PICTURES[f"jackpot/tt_{_color}_{_arrow}.png"] = (
            256,
            104,
            lambda color=_color, arrow=_arrow: tooltip(color, arrow),
        )
for _digit in range(1, 10):
    PICTURES[f"SlotMachineIcon/digit_{_digit}.png"] = (150, 200, lambda digit=_digit: reel_word(digit, 130, "#c98aff"))
for _word, _size in (("JACK", 52), ("POT", 66), ("HIT", 72)):
    PICTURES[f"SlotMachineIcon/{_word}.png"] = (
        150,
        200,
        lambda word=_word, size=_size: reel_word(word, size, "#ffe27a"),
    )


if __name__ == "__main__":
    sheet("jackpots", PICTURES, 1024)
