#!/usr/bin/env python3
"""Draws the dice of the bonus game that several machines share, on the sheet bonus_dice.png with its property list,
and its table, bonus_dice_table.png. Then pngquant makes the pictures small."""
import math

from draw import button, rounded, shape, star, symbol, text
from sheets import gradients, render, sheet, shrink

SPOTS = {
    1: ("55",),
    2: ("22", "88"),
    3: ("22", "55", "88"),
    4: ("22", "28", "82", "88"),
    5: ("22", "28", "55", "82", "88"),
    6: ("22", "25", "28", "82", "85", "88"),
}
OUTLINE = "#4a0010"


def face(value, shade=0.0):
    """In a square of 100, with its spots from 20 to 80."""
    spots = "".join(
        f'<circle cx="{10 * int(x) + (x == "2") * 6 - (x == "8") * 6}"'
        f' cy="{10 * int(y) + (y == "2") * 6 - (y == "8") * 6}" r="{13 if value == 1 else 10}" fill="#fff8ec"'
        ' stroke="#8f0014" stroke-width="2"/>'
        for x, y in SPOTS[value]
    )
    return (
        rounded(1, 1, 98, 98, 17, "url(#cast)", "#ff9a8c", 2.5)
        + spots
        + (rounded(0, 0, 100, 100, 17, "#2a0008").replace("/>", f' opacity="{shade:.2f}"/>') if shade else "")
    )


def turned(point, x, y, z):
    """By degrees around each axis in turn."""
    a, b, c = point
    for angle, axis in ((x, 0), (y, 1), (z, 2)):
        s, t = math.sin(math.radians(angle)), math.cos(math.radians(angle))
        if axis == 0:
            b, c = b * t - c * s, b * s + c * t
        elif axis == 1:
            a, c = a * t + c * s, c * t - a * s
        else:
            a, b = a * t - b * s, a * s + b * t
    return a, b, c


def cube(size, edge, angles, values=(1, 2, 3)):
    """A die in the air, in the middle of a square. The values are those to the viewer, below and to the right; the
    faces behind them make seven."""
    front, below, right = values
    sides = (
        ((0, 0, 1), (1, 0, 0), (0, 1, 0), front),
        ((0, 0, -1), (-1, 0, 0), (0, 1, 0), 7 - front),
        ((0, 1, 0), (1, 0, 0), (0, 0, -1), below),
        ((0, -1, 0), (1, 0, 0), (0, 0, 1), 7 - below),
        ((1, 0, 0), (0, 0, -1), (0, 1, 0), right),
        ((-1, 0, 0), (0, 0, 1), (0, 1, 0), 7 - right),
    )
    half, middle = edge / 2, size / 2
    hull = body = ""
    for normal, across, down, value in sides:
        n, u, v = (turned(way, *angles) for way in (normal, across, down))
        if n[2] <= 0.02:
            continue
        corner = [middle + half * (n[i] - u[i] - v[i]) for i in range(2)]
        ends = [
            (corner[0] + edge * (i * u[0] + j * v[0]), corner[1] + edge * (i * u[1] + j * v[1]))
            for i, j in ((0, 0), (1, 0), (1, 1), (0, 1))
        ]
        path = "M" + " L".join(f"{x:.1f},{y:.1f}" for x, y in ends) + " Z"
        hull += f'<path d="{path}" fill="{OUTLINE}" stroke="{OUTLINE}" stroke-width="7" stroke-linejoin="round"/>'
        light = max(0.0, 0.62 * n[2] - 0.45 * n[1] - 0.3 * n[0])
        scale = edge / 100
        body += (
            f'<g transform="matrix({u[0] * scale:.4f} {u[1] * scale:.4f} {v[0] * scale:.4f} {v[1] * scale:.4f}'
            f' {corner[0]:.1f} {corner[1]:.1f})">{face(value, max(0.0, 0.5 - 0.75 * light))}</g>'
        )
    return CAST + hull + body


CAST = gradients(cast=("#ff6a5a", "#e3141e", "#a80016"))


def landed(value):
    """On the table, seen from above."""
    below, right = {1: (2, 3), 2: (6, 3), 3: (6, 5), 4: (5, 1), 5: (1, 3), 6: (5, 3)}[value]
    return symbol(cube(130, 82, (30, -14, 4), (value, below, right)))


def flat(value):
    return CAST + f'<g transform="translate(2 2) scale(0.8)">{rounded(-2, -2, 104, 104, 19, OUTLINE)}{face(value)}</g>'


def flames(phase):
    """A row of them, 560 × 120."""
    body = gradients(
        ember=("#ff7a1e", "#e0301a", "#8c0a14"),
        blaze=("#ffd84a", "#ff8a1e", "#f0501a"),
        heart=("#fffbd0", "#ffe27a", "#ffb21e"),
    )
    for layer, (fill, height, width, count) in enumerate(
        (("ember", 104, 50, 11), ("blaze", 74, 38, 14), ("heart", 40, 24, 18))
    ):
        for i in range(-1, count + 1):
            x = (i + 0.5) * 560 / count + 10 * math.sin(4 * i + layer)
            high = height * (0.65 + 0.35 * math.sin(i * 2.1 + 3 * layer + 2.4 * phase) ** 2)
            tip, lean = 120 - high, 0.35 * width * math.sin(i * 1.7 + layer + 2.2 * phase)
            body += (
                f'<path d="M{x - width:.0f},124 C{x - width:.0f},{124 - high * 0.5:.0f}'
                f" {x - width * 0.1 + lean:.0f},{124 - high * 0.55:.0f} {x + lean:.0f},{tip:.0f}"
                f" C{x + width * 0.5 + lean:.0f},{124 - high * 0.6:.0f} {x + width:.0f},{124 - high * 0.4:.0f}"
                f' {x + width:.0f},124 Z" fill="url(#{fill})"/>'
            )
    return '<filter id="heat"><feGaussianBlur stdDeviation="1.2"/></filter><g filter="url(#heat)">' + body + "</g>"


def arrow():
    """Where to swipe; 90 × 110."""
    return symbol(shape("M45,8 L82,50 H60 V102 H30 V50 H8 Z", "url(#gold)", "#6b3300", 4))


def roll(fill="url(#green)", pressed=False):
    """The button; 240 × 88."""
    return button(240, 88, fill, "#07380a", text(120, 54, 42, "ROLL", "#fff", "#0c4a0e", 7), pressed)


def table():
    """Felt between rails of wood, in the light of a lamp."""
    chips = "".join(
        f'<g transform="translate({x} {y})"><ellipse cx="0" cy="6" rx="31" ry="13" fill="#000" opacity="0.3"/>'
        + "".join(
            f'<ellipse cy="{-7 * i}" rx="29" ry="12" fill="{color}" stroke="#2a0a1e" stroke-width="2.5"/>'
            f'<ellipse cy="{-7 * i}" rx="18" ry="7" fill="none" stroke="#fff" stroke-width="2.5"'
            ' stroke-dasharray="7 6"/>'
            for i in range(count)
        )
        + "</g>"
        for x, y, color, count in ((930, 404, "#2a6ad0", 5), (982, 418, "#e3141e", 7), (950, 442, "#35b51f", 4))
    )
    lines = (
        '<g fill="none" stroke="#ffe27a" stroke-width="4" opacity="0.5"><path d="M402,170 H880 Q930,170 930,220 V470'
        ' H402 Z"/><path d="M402,270 H930 M402,370 H930"/></g>'
    )
    star_in_felt = f'<path d="{star(660, 318, 120, 54)}" fill="#ffe27a" opacity="0.13"/>'
    return (
        gradients(
            felt=("#0c5c34", "#1a9c52", "#0f7a3c"),
            wood=("#d08a4a", "#8a4a1a", "#4a2008"),
            leather=("#7a1a2a", "#4a0a18"),
        )
        + '<rect width="1136" height="640" fill="url(#felt)"/><radialGradient id="lamp" cx="0.6" cy="0.45"'
        ' r="0.7"><stop offset="0" stop-color="#c8ffb0" stop-opacity="0.42"/><stop offset="0.55" stop-color="#0c5c34"'
        ' stop-opacity="0.1"/><stop offset="1" stop-color="#02180c" stop-opacity="0.8"/></radialGradient>'
        + star_in_felt
        + lines
        + chips
        + '<rect width="1136" height="640" fill="url(#lamp)"/>'
        + '<path d="M0,0 H1136 V148 Q568,126 0,148 Z" fill="url(#wood)" stroke="#2a1004" stroke-width="5"/>'
        '<path d="M0,148 Q568,126 1136,148 V163 Q568,141 0,163 Z" fill="url(#leather)" stroke="#2a0408"'
        ' stroke-width="3"/>'
        + '<path d="M0,640 H1136 V532 Q568,556 0,532 Z" fill="url(#wood)" stroke="#2a1004" stroke-width="5"/>'
    )


TUMBLE = {
    f"bonus_dice/tumble_{i + 1}.png": (
        130,
        130,
        lambda i=i: cube(130, 74, (20 + 45 * i, 35 + 30 * i, 15 * i), (1 + i % 3, 4, 5) if i % 2 else (2, 3, 6)),
    )
    for i in range(6)
}
PICTURES = TUMBLE | {f"bonus_dice/landed_{value}.png": (130, 130, lambda value=value: landed(value)) for value in SPOTS}
PICTURES |= {f"bonus_dice/face_{value}.png": (84, 84, lambda value=value: flat(value)) for value in SPOTS}
PICTURES |= {
    "bonus_dice/flames_1.png": (560, 120, lambda: flames(0)),
    "bonus_dice/flames_2.png": (560, 120, lambda: flames(1)),
    "bonus_dice/arrow.png": (90, 110, arrow),
    "bonus_dice/roll.png": (240, 88, roll),
    "bonus_dice/roll_pressed.png": (240, 88, lambda: roll(pressed=True)),
    "bonus_dice/roll_disabled.png": (240, 88, lambda: f'<g opacity="0.6">{roll("url(#dark)")}</g>'),
}


if __name__ == "__main__":
    sheet("bonus_dice", PICTURES, 1130)
    render(1136, 640, table(), "bonus_dice_table.png")
    shrink("bonus_dice.png", "bonus_dice_table.png")
