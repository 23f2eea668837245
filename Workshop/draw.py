"""Shapes and words that all scripts draw with, and the symbols of fruit machines."""
import math

from motifs import faded
from sheets import alone


def at(x, y, scale, body):
    """A symbol of 130 × 130 with its middle at the place."""
    return f'<g transform="translate({x - 65 * scale:.1f} {y - 65 * scale:.1f}) scale({scale})">{alone(body)}</g>'


def shape(path, fill, outline="#5d2a04", width=4, opacity=1):
    return (
        f'<path d="{path}" fill="{fill}" stroke="{outline}" stroke-width="{width}" stroke-linejoin="round"'
        f"{faded(opacity)}/>"
    )


def ball(x, y, radius, fill, outline, line=4):
    return (
        f'<circle cx="{x}" cy="{y}" r="{radius}" fill="url(#{fill})" stroke="{outline}" stroke-width="{line}"/>'
        f'<ellipse cx="{x - radius * 0.35}" cy="{y - radius * 0.45}" rx="{radius * 0.28}" ry="{radius * 0.17}" '
        f'fill="#fff" opacity="0.8" transform="rotate(-30 {x - radius * 0.35} {y - radius * 0.45})"/>'
    )


def star(x, y, outer, inner, points=5):
    corners = []
    for i in range(2 * points):
        radius = inner if i % 2 else outer
        angle = math.pi * i / points - math.pi / 2
        corners.append(f"{x + radius * math.cos(angle):.1f},{y + radius * math.sin(angle):.1f}")
    return "M" + " L".join(corners) + " Z"


def symbol(body):
    return f'<g filter="url(#shadow)">{body}</g>'


def rounded(x, y, width, height, radius, fill, outline="none", line=0, opacity=1):
    return (
        f'<rect x="{x}" y="{y}" width="{width}" height="{height}" rx="{radius}" fill="{fill}" '
        f'stroke="{outline}" stroke-width="{line}"{faded(opacity)}/>'
    )


def text(x, y, size, words, fill, outline, width, font="League Spartan ExtraBold"):
    common = f'x="{x}" y="{y}" font-family="{font}" font-size="{size}" text-anchor="middle"'
    return (
        f'<text {common} fill="none" stroke="{outline}" stroke-width="{width}" stroke-linejoin="round">{words}'
        f'</text><text {common} fill="{fill}">{words}</text>'
    )


def headline(x, y, size, words, edge, width, rim, line, fill="url(#gold)"):
    """Written by hand, with a broad edge around the rim."""
    return text(x, y, size, words, edge, edge, width, "Lobster Two") + text(
        x, y, size, words, fill, rim, line, "Lobster Two"
    )


def seven():
    outer = "M18,20 H112 V44 Q78,74 72,114 H36 Q42,76 74,50 H42 V62 H18 Z"
    return symbol(
        shape(outer, "url(#gold)", "#6b2d00", 12)
        + shape(outer, "url(#red)", "#ffe27a", 5)
        + '<path d="M26,27 H104 V33 H26 Z" fill="#fff" opacity="0.45"/>'
    )


def cherries():
    return symbol(
        '<path d="M42,84 Q48,44 88,18 M88,84 Q84,46 88,18" fill="none" stroke="#2c7a12" stroke-width="7" '
        'stroke-linecap="round"/>'
        + shape("M88,20 Q112,2 124,26 Q104,42 88,20 Z", "url(#green)", "#0b4d0c", 3)
        + ball(40, 90, 26, "redBall", "#5c000c")
        + ball(90, 88, 26, "redBall", "#5c000c")
    )


def lemon():
    return symbol(
        '<g transform="rotate(-25 65 65)">'
        + shape(
            (
                "M8,65 Q20,60 26,46 Q44,22 74,24 Q100,28 110,52 Q114,62 124,65 Q114,70 110,80 "
                "Q98,106 68,106 Q38,106 26,84 Q20,70 8,65 Z"
            ),
            "url(#yellowBall)",
            "#a86a00",
        )
        + '<ellipse cx="52" cy="44" rx="18" ry="8" fill="#fff" opacity="0.7" transform="rotate(-22 52 44)"/></g>'
        + shape("M92,26 Q104,4 124,12 Q118,34 92,26 Z", "url(#green)", "#0b4d0c", 3)
    )


def bell():
    return symbol(
        ball(65, 108, 11, "redBall", "#5c000c")
        + shape(
            "M65,12 Q74,12 74,22 Q100,32 102,66 Q104,88 118,98 H12 Q26,88 28,66 Q30,32 56,22 Q56,12 65,12 Z",
            "url(#gold)",
            "#6b3300",
            5,
        )
        + shape("M12,98 H118 V106 H12 Z", "url(#darkGold)", "#6b3300", 3)
        + '<path d="M44,40 Q36,56 37,80" fill="none" stroke="#fff" stroke-width="8" stroke-linecap="round" '
        'opacity="0.75"/>'
    )


def diamond():
    return symbol(
        shape("M30,26 H100 L122,54 L65,116 L8,54 Z", "url(#blue)", "#0b3f9c", 5)
        + '<path d="M30,26 L44,54 L65,26 L86,54 L100,26 M8,54 H122 M44,54 L65,116 L86,54" fill="none" '
        'stroke="#fff" stroke-width="3" opacity="0.75" stroke-linejoin="round"/>'
        '<path d="M30,26 L8,54 H44 Z M65,26 L44,54 H86 Z" fill="#fff" opacity="0.45"/>'
    )


def plum():
    berries = [(38, 50), (65, 46), (92, 50), (50, 74), (79, 74), (65, 98)]
    return symbol(
        '<path d="M65,40 Q62,22 76,10" fill="none" stroke="#5b3413" stroke-width="7" stroke-linecap="round"/>'
        + shape("M74,22 Q96,2 116,20 Q98,40 74,22 Z", "url(#green)", "#0b4d0c", 3)
        + "".join(ball(x, y, 17, "purpleBall", "#2c0452") for x, y in berries)
    )


def crown():
    return symbol(
        shape("M20,96 L13,40 L41,62 L65,22 L89,62 L117,40 L110,96 Z", "url(#gold)", "#6b3300", 5)
        + rounded(18, 92, 94, 18, 6, "url(#red)", "#6b3300", 4)
        + ball(13, 38, 7, "redBall", "#5c000c")
        + ball(65, 18, 8, "redBall", "#5c000c")
        + ball(117, 38, 7, "redBall", "#5c000c")
        + shape("M65,60 L76,74 L65,88 L54,74 Z", "url(#blue)", "#0b3f9c", 3)
    )


def bar():
    return symbol(
        rounded(4, 28, 122, 72, 14, "url(#gold)", "#5d2a04", 4)
        + rounded(13, 37, 104, 54, 8, "url(#dark)")
        + text(65, 80, 46, "BAR", "url(#gold)", "#2a0e00", 5)
    )


def wild():
    return symbol(
        shape(star(65, 63, 58, 40, 12), "url(#gold)", "#6b3300", 4)
        + ball(65, 63, 38, "purpleBall", "#2c0452")
        + text(65, 76, 36, "WILD", "url(#gold)", "#2c0452", 8)
    )


def coin(size=64):
    half = size / 2
    return (
        f'<circle cx="{half}" cy="{half}" r="{half - 2}" fill="url(#gold)" stroke="#7a4303" stroke-width="3"/>'
        f'<circle cx="{half}" cy="{half}" r="{half * 0.7}" fill="url(#darkGold)" stroke="#fff0a8" stroke-width="2"/>'
        + shape(star(half, half, half * 0.52, half * 0.24), "url(#gold)", "#7a4303", 2)
    )


def button(width, height, fill, outline, body, pressed=False):
    face = height - 13
    return (
        rounded(3, 9, width - 6, face, face / 2, outline)
        + f'<g transform="translate(0 {5 if pressed else 0})">'
        + rounded(3, 3, width - 6, face, face / 2, fill, "url(#gold)", 4)
        + rounded(14, 8, width - 28, face * 0.38, face * 0.19, "url(#shine)")
        + body
        + "</g>"
    )


def small(letter, pressed=False):
    return button(56, 56, "url(#red)", "#4a0008", text(28, 36, 34, letter, "#fff", "#6a000c", 5), pressed)


def chip(size=160):
    """A red gaming chip with a golden star."""
    half = size / 2
    edge = "".join(
        f'<path d="M{half - 12},4 h24 l-4,22 h-16 Z" fill="#fff8e6" transform="rotate({i * 45} {half} {half})"/>'
        for i in range(8)
    )
    return (
        f'<circle cx="{half}" cy="{half}" r="{half - 3}" fill="url(#red)" stroke="#5c000c" stroke-width="5"/>{edge}'
        f'<circle cx="{half}" cy="{half}" r="{half - 26}" fill="url(#redBall)" stroke="url(#gold)" stroke-width="5"/>'
        + shape(star(half, half + 2, half * 0.5, half * 0.23), "url(#gold)", "#6b3300", 3)
        + f'<ellipse cx="{half}" cy="{half * 0.5}" rx="{half * 0.62}" ry="{half * 0.3}" fill="url(#shine)"'
        ' opacity="0.35"/>'
    )


def spark():
    """A white star in its own light, for animations that colour it."""
    return (
        '<radialGradient id="halo"><stop offset="0" stop-color="#fff" stop-opacity="0.9"/>'
        '<stop offset="0.4" stop-color="#fff" stop-opacity="0.25"/><stop offset="1" stop-color="#fff" '
        'stop-opacity="0"/></radialGradient><circle cx="24" cy="24" r="24" fill="url(#halo)"/>'
        f'<path d="{star(24, 24, 21, 5, 4)}" fill="#fff"/>'
    )


def arrow(state, right):
    """To the page before, or the next one."""
    fill = {"normal": "url(#red)", "pressed": "url(#redBall)", "disabled": "url(#dark)"}[state]
    drop = 4 if state == "pressed" else 0
    turn = 'transform="translate(76 0) scale(-1 1)"' if right else ""
    return (
        f'<g {turn} opacity="{0.55 if state == "disabled" else 1}">'
        '<path d="M70,10 V92 Q70,102 60,98 L8,60 Q2,55 8,49 L60,6 Q70,2 70,10 Z" fill="#3a0610"/>'
        f'<g transform="translate(0 {drop})">'
        + shape("M68,8 V84 Q68,94 58,90 L8,54 Q2,49 8,44 L58,6 Q68,0 68,8 Z", fill, "url(#gold)", 5)
        + '<path d="M58,16 L20,44 H58 Z" fill="#fff" opacity="0.3"/></g></g>'
    )
