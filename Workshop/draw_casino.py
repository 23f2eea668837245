#!/usr/bin/env python3
"""Draws the sample game's pictures: background.png, and the sheets casino.png and general.png with their frames in
property lists of the same names. The drawn pictures are in the repository too; run this after a change here."""
import math

from draw import (
    bar,
    bell,
    button,
    cherries,
    chip,
    coin,
    crown,
    diamond,
    headline,
    lemon,
    plum,
    rounded,
    seven,
    small,
    spark,
    text,
    wild,
)
from sheets import render, sheet


def spin(pressed=False):
    label = text(85, 63, 46, "SPIN", "#fff", "#0c4a0e", 7)
    return button(170, 100, "url(#green)", "#07380a", label, pressed)


def bulbs():
    """The middles of the bulbs on the machine's rim, clockwise from the upper left corner; their number is even."""
    across, down = [18 + i * 604 / 13 for i in range(14)], [18 + i * 394 / 9 for i in range(10)]
    return (
        [(x, 18) for x in across]
        + [(622, y) for y in down[1:]]
        + [(x, 412) for x in across[-2::-1]]
        + [(18, y) for y in down[-2:0:-1]]
    )


def frame():
    """The machine's front: a golden rim with bulbs around three windows."""
    windows = "".join(
        f"M{38 + i * 194},34 h176 a4,4 0 0 1 4,4 v354 a4,4 0 0 1 -4,4 h-176 a4,4 0 0 1 -4,-4 v-354 a4,4 0 0 1 4,-4 Z "
        for i in range(3)
    )
    outer = "M40,4 H600 Q636,4 636,40 V390 Q636,426 600,426 H40 Q4,426 4,390 V40 Q4,4 40,4 Z "
    return (
        f'<path fill-rule="evenodd" d="{outer}{windows}" fill="url(#gold)" stroke="#5d2a04" stroke-width="4"/>'
        + "".join(
            f'<circle cx="{x:.1f}" cy="{y:.1f}" r="8" fill="url(#bulbOff)" stroke="#5d3204" stroke-width="2"/>'
            for x, y in bulbs()
        )
    )


def lights():
    """Every other bulb is lit."""
    return "".join(
        f'<circle cx="{x:.1f}" cy="{y:.1f}" r="18" fill="url(#glow)"/>'
        f'<circle cx="{x:.1f}" cy="{y:.1f}" r="7" fill="url(#bulbOn)"/>'
        for x, y in bulbs()[::2]
    )


def reel():
    lines = "".join(f'<path d="M0,{y} H188" stroke="#cbbfe6" stroke-width="2"/>' for y in (121, 241))
    return rounded(0, 0, 188, 362, 0, "url(#reel)") + lines


def logo():
    return '<g filter="url(#shadow)">' + headline(260, 84, 96, "Lucky Lights", "#3a0a5e", 22, "#c3131f", 10) + "</g>"


def rays():
    beams = ""
    for i in range(16):
        a, b = math.tau * i / 16, math.tau * (i + 0.5) / 16
        beams += (
            f"M188,188 L{188 + 188 * math.cos(a):.1f},{188 + 188 * math.sin(a):.1f} "
            f"L{188 + 188 * math.cos(b):.1f},{188 + 188 * math.sin(b):.1f} Z "
        )
    return (
        '<radialGradient id="beam" gradientUnits="userSpaceOnUse" cx="188" cy="188" r="180"><stop offset="0.1"'
        ' stop-color="#fff2b0" stop-opacity="0.75"/><stop offset="1" stop-color="#ffb52e"'
        f' stop-opacity="0"/></radialGradient><path d="{beams}" fill="url(#beam)"/>'
    )


def loading(filled):
    """The bar below the splash: its groove, or what fills it."""
    if not filled:
        return rounded(2, 2, 516, 40, 20, "url(#panel)", "url(#gold)", 4)
    return rounded(0, 0, 500, 28, 14, "url(#green)") + rounded(8, 4, 484, 9, 4, "url(#shine)")


def plate(width):
    return rounded(2, 2, width - 4, 52, 26, "url(#panel)", "url(#gold)", 4) + rounded(
        12, 8, width - 24, 14, 7, "#fff"
    ).replace('fill="#fff"', 'fill="#fff" opacity="0.12"')


def spinner():
    """A ring of twelve bulbs that seem to run when the ring turns by 30 degrees at a time."""
    ring = (
        '<circle cx="128" cy="128" r="108" fill="none" stroke="#5d2a04" stroke-width="40"/>'
        '<circle cx="128" cy="128" r="108" fill="none" stroke="url(#gold)" stroke-width="34"/>'
        '<circle cx="128" cy="128" r="108" fill="none" stroke="url(#dark)" stroke-width="24"/>'
    )
    for i in range(12):
        x, y = 128 + 108 * math.sin(math.tau * i / 12), 128 - 108 * math.cos(math.tau * i / 12)
        lit = max(0, i - 3) / 8
        ring += (
            f'<circle cx="{x:.1f}" cy="{y:.1f}" r="9" fill="url(#bulbOff)"/>'
            f'<g opacity="{lit:.2f}"><circle cx="{x:.1f}" cy="{y:.1f}" r="19" fill="url(#glow)"/>'
            f'<circle cx="{x:.1f}" cy="{y:.1f}" r="9" fill="url(#bulbOn)"/></g>'
        )
    return ring


def ember():
    """A soft white ball, for particles."""
    return (
        '<radialGradient id="ember"><stop offset="0" stop-color="#fff"/><stop offset="0.5" stop-color="#fff" '
        'stop-opacity="0.45"/><stop offset="1" stop-color="#fff" stop-opacity="0"/></radialGradient>'
        '<circle cx="24" cy="24" r="24" fill="url(#ember)"/>'
    )


def dot(state):
    """One of the lobby's pages: the shown one is a lit bulb."""
    if state == "disabled":
        return '<circle cx="18" cy="18" r="9" fill="url(#dark)" stroke="url(#gold)" stroke-width="3"/>'
    if state == "highlighted":
        return '<circle cx="18" cy="18" r="10" fill="url(#purpleBall)" stroke="url(#gold)" stroke-width="3"/>'
    return (
        '<circle cx="18" cy="18" r="18" fill="url(#glow)"/>'
        '<circle cx="18" cy="18" r="10" fill="url(#bulbOn)" stroke="url(#gold)" stroke-width="3"/>'
    )


PICTURES = {
    "seven.png": (130, 130, seven),
    "cherries.png": (130, 130, cherries),
    "lemon.png": (130, 130, lemon),
    "bell.png": (130, 130, bell),
    "diamond.png": (130, 130, diamond),
    "plum.png": (130, 130, plum),
    "crown.png": (130, 130, crown),
    "bar.png": (130, 130, bar),
    "wild.png": (130, 130, wild),
    "coin.png": (64, 64, coin),
    "glow.png": (96, 96, lambda: '<circle cx="48" cy="48" r="48" fill="url(#glow)"/>'),
    "spin.png": (170, 100, spin),
    "spin_pressed.png": (170, 100, lambda: spin(True)),
    "plus.png": (56, 56, lambda: small("+")),
    "plus_pressed.png": (56, 56, lambda: small("+", True)),
    "minus.png": (56, 56, lambda: small("−")),
    "minus_pressed.png": (56, 56, lambda: small("−", True)),
    "close.png": (56, 56, lambda: small("×")),
    "close_pressed.png": (56, 56, lambda: small("×", True)),
    "plate.png": (250, 56, lambda: plate(250)),
    "loading_groove.png": (520, 44, lambda: loading(False)),
    "loading_bar.png": (500, 28, lambda: loading(True)),
    "logo.png": (520, 128, logo),
    "rays.png": (376, 376, rays),
    "reel.png": (188, 362, reel),
    "frame.png": (640, 430, frame),
    "lights.png": (640, 430, lights),
}

GENERAL = {
    "top_bar/_old_res/general_loading_spinner.png": (256, 256, spinner),
    "top_bar/_old_res/general_loading_spinner_ball.png": (160, 160, chip),
    "star_spark.png": (48, 48, spark),
    "ember.png": (48, 48, ember),
}
for _state in ("disabled", "highlighted", "normal"):
    GENERAL[f"lobby/page_control/dot_{_state}.png"] = (36, 36, lambda state=_state: dot(state))


def background():
    """A hall at night: curtains, a lit floor and lights out of focus."""
    width, height = 1136, 640
    body = (
        '<radialGradient id="hall" cx="0.5" cy="0.42" r="0.75"><stop offset="0" stop-color="#a03ad0"/>'
        '<stop offset="0.45" stop-color="#4b1590"/><stop offset="1" stop-color="#12052e"/></radialGradient>'
        f'<rect width="{width}" height="{height}" fill="url(#hall)"/>'
    )
    for i in range(46):  # lights, always in the same places
        x, y = (i * 397) % width, (i * 211) % 430
        body += (
            f'<circle cx="{x}" cy="{y}" r="{8 + i * 7 % 26}" opacity="{0.08 + i % 5 * 0.035:.3f}" '
            f'fill="{("#ffd76a", "#ff7bd0", "#7ad7ff")[i % 3]}"/>'
        )
    body += (
        '<linearGradient id="floor" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#7a1fb0"/>'
        '<stop offset="1" stop-color="#1a0638"/></linearGradient>'
        f'<path d="M0,540 Q{width / 2},470 {width},540 V{height} H0 Z" fill="url(#floor)"/>'
        f'<path d="M0,540 Q{width / 2},470 {width},540" fill="none" stroke="#ffce5a" stroke-width="5" opacity="0.8"/>'
    )
    body += (
        '<linearGradient id="fold"><stop offset="0" stop-color="#6d0014"/><stop offset="0.5" stop-color="#e02338"/>'
        '<stop offset="1" stop-color="#5a0010"/></linearGradient>'
    )
    for side in ("translate(0 0)", f"translate({width} 0) scale(-1 1)"):
        folds = "".join(
            f'<path d="M{x},-5 H{x + 34} Q{x + 34 - x * 0.3},300 {(x + 34) * 0.42:.0f},420 L{(x + 34) * 0.62:.0f},640'
            f' H{x * 0.62:.0f} L{x * 0.42:.0f},420 Q{x * 0.7:.0f},300 {x},-5 Z" fill="url(#fold)"/>'
            for x in range(0, 200, 34)
        )
        body += (
            f'<g transform="{side}">{folds}<path d="M0,408 Q50,424 100,408 V424 Q50,442 0,424 Z"'
            ' fill="url(#gold)"/></g>'
        )
    return width, height, body


def main():
    render(*background(), "background.png")
    sheet("casino", PICTURES, 1024)
    sheet("general", GENERAL, 512)


if __name__ == "__main__":
    main()
