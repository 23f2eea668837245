#!/usr/bin/env python3
"""Draws what the zodiac game announces: the sheet dadado.png with its property list."""
import math

from draw import coin, shape, star, symbol, text
from draw_offers import twinkles
from motifs import on_circle
from sheets import gradient, sheet

WIDTH, HEIGHT = 568, 320


def sky(name, light, dark):
    """A disc of the night with the twelve houses around it."""
    houses = "".join(
        f'<path d="M{on_circle(WIDTH / 2, HEIGHT / 2, 118, a, 0)} L{on_circle(WIDTH / 2, HEIGHT / 2, 142, a, 0)}"'
        ' stroke="url(#gold)" stroke-width="4"/>'
        for a in (math.tau * i / 12 for i in range(12))
    )
    return (
        gradient(name, light, dark, radial=True)
        + glare()
        + f'<circle cx="{WIDTH / 2}" cy="{HEIGHT / 2}" r="144" fill="url(#{name})" stroke="#2a0c00" stroke-width="14"/>'
        f'<circle cx="{WIDTH / 2}" cy="{HEIGHT / 2}" r="144" fill="none" stroke="url(#gold)" stroke-width="7"/>'
        f'<circle cx="{WIDTH / 2}" cy="{HEIGHT / 2}" r="116" fill="none" stroke="url(#gold)" stroke-width="3"/>'
        + houses
        + twinkles([(220, 90, 10), (350, 84, 12), (214, 220, 12), (356, 226, 9), (284, 62, 8)])
    )


def words(upper, lower, color="url(#gold)", outline="#3a0610"):
    def one(y, size, line):
        return text(WIDTH / 2, y, size, line, outline, outline, 22) + text(
            WIDTH / 2, y, size, line, color, "#8f0010", 5
        )

    return one(150, 84, upper) + one(236, 84, lower)


def coins():
    places = ((60, 210, 60), (110, 244, 54), (448, 212, 58), (404, 248, 52), (30, 250, 48), (494, 250, 48))
    return "".join(
        f'<svg x="{x}" y="{y}" width="{s}" height="{s}" viewBox="0 0 64 64">{coin()}</svg>' for x, y, s in places
    )


def glare():
    """White light over the picture below it."""
    return f'<ellipse cx="{WIDTH / 2}" cy="{HEIGHT / 2}" rx="280" ry="158" fill="url(#glow)"/>' * 3


def constellation():
    points = [(90, 90), (150, 50), (190, 130), (380, 130), (420, 50), (484, 96), (470, 190), (98, 190)]
    lines = "M" + " L".join(f"{x},{y}" for x, y in points) + " Z"
    return f'<path d="{lines}" fill="none" stroke="#bfe9ff" stroke-width="3" opacity="0.8"/>' + "".join(
        symbol(shape(star(x, y, 20, 8), "#fffbe0", "#43c8ff", 3)) for x, y in points
    )


PICTURES = {
    "dadado/dadado_win_of_quellar1.png": (
        WIDTH,
        HEIGHT,
        lambda: sky("mega", "#ff8a3c", "#7a0a2a") + coins() + words("MEGA", "WIN!"),
    ),
    "dadado/dadado_win_of_quellar2.png": (WIDTH, HEIGHT, glare),
    "dadado/dadado_big_win.png": (
        WIDTH,
        HEIGHT,
        lambda: sky("big", "#4a8aff", "#0a1460") + coins() + words("BIG", "WIN!"),
    ),
    "dadado/dadado_bonuswin1.png": (
        WIDTH,
        HEIGHT,
        lambda: sky("bonus", "#b04aff", "#2a0860") + words("BONUS", "ROUND"),
    ),
    "dadado/dadado_bonuswin2.png": (WIDTH, HEIGHT, constellation),
}

if __name__ == "__main__":
    sheet("dadado", PICTURES, 1152)
