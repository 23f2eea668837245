#!/usr/bin/env python3
"""Draws the challenges and the booster missions: the sheet challenges.png with its property list, and the pictures
of the star chase in Content/Popups."""
import math

from draw import ball, coin, rounded, shape, small, star, symbol
from draw_offers import board, rays, title_ribbon
from draw_popups import plain_button
from motifs import on_circle
from sheets import gradient, render, sheet


def cup(metal, outline, jewel, outlined_by="#fff0a8"):
    """A trophy with a star."""
    handles = "".join(
        f'<g transform="{turn}">'
        f'<path d="M30,20 H14 Q10,46 36,50" fill="none" stroke="{outline}" stroke-width="11" stroke-linecap="round"/>'
        f'<path d="M30,20 H14 Q10,46 36,50" fill="none" stroke="{metal}" stroke-width="6" stroke-linecap="round"/></g>'
        for turn in ("", "translate(106 0) scale(-1 1)")
    )
    return symbol(
        handles
        + shape("M45,54 H61 L64,72 H42 Z", metal, outline, 3)
        + rounded(31, 70, 44, 13, 4, metal, outline, 3)
        + shape("M26,9 H80 Q80,58 53,58 Q26,58 26,9 Z", metal, outline, 4)
        + (
            '<path d="M33,15 Q34,38 44,48" fill="none" stroke="#fff" stroke-width="5" stroke-linecap="round"'
            ' opacity="0.6"/>'
        )
        + shape(star(53, 30, 14, 6.5), jewel, outlined_by, 2)
    )


def trophy():
    return cup("url(#gold)", "#6b3300", "url(#red)")


def grey_trophy():
    return gradient("tin", "#d8d4e4", "#908aa4", "#565068") + cup("url(#tin)", "#2a2636", "#6a647c", "#b8b2c8")


def goal_socket():
    return '<circle cx="11" cy="11" r="8" fill="#12062c" stroke="#b98a3a" stroke-width="2.5"/>'


def goal_star():
    return shape(star(11, 11.5, 10, 4.8), "url(#yellowBall)", "#6b3300", 1.5)


def tube():
    return gradient("pit", "#0c0420", "#34186a") + rounded(1.5, 1.5, 101, 19, 9.5, "url(#pit)", "url(#gold)", 3)


def tube_fill():
    return rounded(0, 0, 94, 13, 6.5, "url(#green)") + rounded(4, 2, 86, 4, 2, "#fff", opacity=0.45)


def plaque():
    """Behind the button in a game."""
    return (
        gradient("night", "#5a2a9c", "#2a1058")
        + rounded(2, 2, 130, 84, 16, "url(#night)", "url(#gold)", 4)
        + rounded(10, 7, 114, 20, 9, "rgba(255,255,255,0.10)")
    )


def flame(x, y, size):
    """A burning tail, downwards."""

    def tongue(part, color):
        w, h = size * 0.36 * part, size * part
        return (
            f'<path d="M{x - w},{y} Q{x - w * 1.1},{y + h * 0.5} {x},{y + h} Q{x + w * 1.1},{y + h * 0.5} {x + w},{y}'
            f' Z" fill="{color}"/>'
        )

    return tongue(1, "#e8341c") + tongue(0.76, "#ff9a1e") + tongue(0.48, "#fff3a0")


def rocket():
    """Off to higher wins, over a cloud of coins."""
    coins = "".join(
        f'<svg x="{x}" y="{y}" width="{s}" height="{s}" viewBox="0 0 64 64">{coin()}</svg>'
        for x, y, s in ((18, 176, 50), (152, 178, 48), (56, 190, 46), (116, 192, 46), (86, 200, 50))
    )
    fins = "".join(
        f'<g transform="{turn}">'
        + shape("M76,120 L46,158 Q44,170 56,172 L84,156 Z", "url(#red)", "#4a0008", 4)
        + "</g>"
        for turn in ("", "translate(220 0) scale(-1 1)")
    )
    body = (
        shape("M110,10 Q156,56 144,132 Q140,160 126,164 H94 Q80,160 76,132 Q64,56 110,10 Z", "url(#hull)", "#3a2a5e", 5)
        + shape("M110,10 Q134,34 141,62 H79 Q86,34 110,10 Z", "url(#red)", "#4a0008", 4)
        + '<path d="M90,74 Q82,108 92,148" fill="none" stroke="#fff" stroke-width="8" stroke-linecap="round"'
        ' opacity="0.8"/>'
        + ball(110, 98, 20, "port", "#8a5a10")
        + '<circle cx="110" cy="98" r="22" fill="none" stroke="url(#gold)" stroke-width="6"/>'
    )
    return (
        gradient("hull", "#ffffff", "#e4dcf8", "#9c8ac8")
        + gradient("port", "#d5fbff", "#43c8ff", "#0a3a9c", radial=True)
        + symbol(flame(110, 160, 56) + fins + body)
        + coins
    )


def bolt():
    return symbol(shape("M30,3 L7,33 H21 L14,57 L41,24 H26 Z", "url(#yellowBall)", "#6b3300", 3))


def badge():
    """Behind the figures of a running mission, in the upper bar."""
    return (
        gradient("blaze", "#ff9a3c", "#d8321c", "#7a0a20")
        + rounded(2, 3, 196, 44, 21, "url(#blaze)", "url(#gold)", 4)
        + rounded(14, 8, 172, 12, 6, "rgba(255,255,255,0.25)")
    )


def burst():
    """Where an addition meets the win."""
    beams = "".join(
        f'<path d="M60,60 L{on_circle(60, 60, 56, a - 0.09)} L{on_circle(60, 60, 56, a + 0.09)} Z" fill="#fff6b8"/>'
        for a in (math.tau * i / 12 for i in range(12))
    )
    return beams + '<circle cx="60" cy="60" r="40" fill="url(#glow)"/>'


PICTURES = {
    "challenges/trophy.png": (106, 92, trophy),
    "challenges/trophy_grey.png": (106, 92, grey_trophy),
    "challenges/goal_socket.png": (22, 22, goal_socket),
    "challenges/goal_star.png": (22, 22, goal_star),
    "challenges/tube.png": (104, 22, tube),
    "challenges/tube_fill.png": (94, 13, tube_fill),
    "challenges/plaque.png": (134, 88, plaque),
    "boosters/rocket.png": (220, 252, rocket),
    "boosters/bolt.png": (48, 62, bolt),
    "boosters/badge.png": (200, 52, badge),
    "boosters/burst.png": (120, 120, burst),
}


def chase_background():
    return (
        960,
        640,
        (
            '<clipPath id="inside"><rect x="50" y="80" width="860" height="490" rx="36"/></clipPath>'
            + board(50, 80, 860, 490, "#3a2ad0", "#0a0a48")
            + f'<g clip-path="url(#inside)">{rays(232, 310, 820, 18, "#ffe08a", 0.13)}</g>'
            + rounded(50, 80, 860, 490, 36, "none", "url(#gold)", 8)
            + title_ribbon(186, 24, 1.633)
        ),
    )


def goal_plate():
    return (
        480,
        88,
        (
            gradient("row", "#5a48e8", "#231a8a")
            + rounded(4, 4, 472, 80, 22, "url(#row)", "#0a0a3a", 6)
            + rounded(4, 4, 472, 80, 22, "none", "rgba(255,220,130,0.6)", 2)
        ),
    )


def large_trophy():
    return 240, 208, f'<svg width="240" height="208" viewBox="0 0 106 92">{trophy()}</svg>'


STAR_CHASE = {
    "back": chase_background,
    "goal": goal_plate,
    "trophy": large_trophy,
    "go": lambda: (230, 74, plain_button("green")),
    "close": lambda: (56, 56, small("×")),
}


if __name__ == "__main__":
    sheet("challenges", PICTURES, 512)
    for name, draw in STAR_CHASE.items():
        render(*draw(), f"../Popups/star_chase/{name}.png")
