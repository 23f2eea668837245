#!/usr/bin/env python3
"""Draws what many screens share: bars of any length, check boxes, the stamp of the punch card and the gold of large
letters, on the sheet widgets.png with its property list."""
from draw import rounded, shape, star, symbol
from sheets import gradient, sheet


def end(width, height, side, draw):
    """A cap: the left or the right half of a rounded bar."""
    shift = 0 if side == "left" else -width
    return f'<g transform="translate({shift} 0)">{draw(2 * width, height)}</g>'


def middle(width, height, draw):
    """A slice from the straight part of a longer bar."""
    return f'<g transform="translate({-height} 0)">{draw(2 * height + width, height)}</g>'


def tube(width, height):
    """Grey, for the program to colour."""
    return (
        gradient("tube", "#ffffff", "#e8e8e8", "#a8a8a8")
        + rounded(0, 0, width, height, height / 2, "url(#tube)")
        + rounded(
            height * 0.3, height * 0.16, width - height * 0.6, height * 0.2, height * 0.1, "rgba(255,255,255,0.8)"
        )
    )


def rim(width, height):
    return rounded(3, 3, width - 6, height - 6, height / 2 - 3, "none", "#5d2a04", 6) + rounded(
        3, 3, width - 6, height - 6, height / 2 - 3, "none", "url(#gold)", 4
    )


def track(width, height):
    return gradient("track", "#0c0420", "#1d0b3f", "#34186a") + rounded(
        1.5, 1.5, width - 3, height - 3, height / 2 - 1.5, "url(#track)", "#7d4fc8", 3
    )


def handle(width, height):
    return rounded(1.5, 1.5, width - 3, height - 3, height / 2 - 1.5, "url(#gold)", "#5d2a04", 3) + rounded(
        height * 0.35, 5, width - height * 0.7, 6, 3, "rgba(255,255,255,0.6)"
    )


def grip():
    return '<circle cx="8" cy="8" r="4.5" fill="#8a4a00"/><circle cx="8" cy="9" r="3.5" fill="#c97a12"/>'


def box(checked):
    mark = shape("M13,27 L21,36 L39,12", "none", "#07380a", 11) + shape(
        "M13,27 L21,36 L39,12", "none", "url(#green)", 7
    )
    return (
        gradient("hollow", "#0c0420", "#34186a")
        + rounded(5, 5, 38, 38, 9, "url(#hollow)", "#5d2a04", 6)
        + rounded(5, 5, 38, 38, 9, "none", "url(#gold)", 3.5)
        + (mark if checked else "")
    )


def stamp():
    return gradient("seal", "#c05cff", "#6a1cb8", "#35076e") + symbol(
        shape(star(56, 54, 52, 45, 18), "url(#gold)", "#5d2a04", 3)
        + '<circle cx="56" cy="54" r="40" fill="url(#seal)" stroke="#35076e" stroke-width="3"/>'
        '<circle cx="56" cy="54" r="35" fill="none" stroke="#ffe27a" stroke-width="2" stroke-dasharray="3 4"/>'
    )


def hole():
    """One punch of the stamp's row."""
    return shape(star(10, 10.5, 9, 4.5), "url(#gold)", "#35076e", 1.5)


def tab(active):
    return (
        gradient("tabNight", "#4a2a86", "#1b0b3d")
        + gradient("tabDay", "#b56bff", "#5a1ea8")
        + rounded(4, 4, 68, 68, 14, "url(#tabDay)" if active else "url(#tabNight)", "#5d2a04", 6)
        + rounded(4, 4, 68, 68, 14, "none", "url(#gold)" if active else "#7d4fc8", 3.5)
    )


PICTURES = {
    "common_popup/checkbox_on.png": (48, 48, lambda: box(True)),
    "common_popup/checkbox_dis.png": (48, 48, lambda: box(False)),
    "common_popup/tab.png": (76, 76, lambda: tab(False)),
    "common_popup/tab_active.png": (76, 76, lambda: tab(True)),
    "lobby/scroll_bar/Dots.png": (16, 16, grip),
    "punch_program/stamp.png": (112, 112, stamp),
    "punch_program/punch.png": (20, 20, hole),
    "gold_letters.png": (
        32,
        64,
        lambda: gradient("letters", "#fffbd8", "#ffe14a", "#ff9d1a", "#fff0a0", "#ffb52e")
        + rounded(0, 0, 32, 64, 0, "url(#letters)"),
    ),
}
for _name, _height, _draw in (
    ("social_cashback_bar/scale/parts/bar_{}.png", 28, tube),
    ("social_cashback_bar/scale/parts/frame_{}.png", 40, rim),
    ("lobby/scroll_bar/Bar_{}.png", 26, track),
    ("lobby/scroll_bar/Handle_{}.png", 36, handle),
):
    for _side in ("left", "right"):
        PICTURES[_name.format(_side if "cashback" in _name else _side.capitalize())] = (
            _height // 2,
            _height,
            lambda side=_side, height=_height, draw=_draw: end(height // 2, height, side, draw),
        )
    PICTURES[_name.format("middle" if "cashback" in _name else "Middle")] = (
        16,
        _height,
        lambda height=_height, draw=_draw: middle(16, height, draw),
    )


if __name__ == "__main__":
    sheet("widgets", PICTURES, 256)
