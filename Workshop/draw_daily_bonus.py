#!/usr/bin/env python3
"""Draws the daily bonus, on the sheet daily_bonus.png with its property list: the machine, its symbols, the days and
a coin that turns."""
import math

from draw import bar, button, cherries, diamond, headline, rounded, seven, shape, star, symbol, text
from sheets import gradient, sheet

WIDTH, HEIGHT = 640, 400  # the cabinet
WINDOW = (80, 104, 480, 270)  # of the reels, from the upper left corner


def dice():
    def die(x, y, turn, spots):
        pips = "".join(f'<circle cx="{x + a * 15}" cy="{y + b * 15}" r="5.5" fill="#fff8e6"/>' for a, b in spots)
        return (
            f'<g transform="rotate({turn} {x} {y})">'
            + rounded(x - 31, y - 31, 62, 62, 13, "url(#red)", "#5c000c", 5)
            + rounded(x - 25, y - 26, 50, 18, 8, "url(#shine)", opacity=0.5)
            + pips
            + "</g>"
        )

    five = [(-1, -1), (1, -1), (0, 0), (-1, 1), (1, 1)]
    return symbol(die(82, 46, 16, [(-1, -1), (0, 0), (1, 1)]) + die(45, 84, -12, five))


def dollar():
    return symbol(
        shape("M52,24 Q65,34 78,24 L86,8 H44 Z", "url(#green)", "#0b4d0c", 4)
        + shape("M48,28 H82 Q124,64 116,98 Q110,120 65,120 Q20,120 14,98 Q6,64 48,28 Z", "url(#green)", "#0b4d0c", 5)
        + rounded(42, 22, 46, 12, 6, "url(#gold)", "#6b3300", 3)
        + text(65, 98, 64, "$", "url(#gold)", "#083a0c", 9)
    )


def triple_seven():
    def small(x, y, scale):
        return f'<g transform="translate({x} {y}) scale({scale})">{seven()}</g>'

    flames = shape(
        "M8,118 Q-2,74 26,52 Q24,74 38,72 Q30,36 66,6 Q66,36 86,46 Q94,38 92,26 Q122,56 118,92 Q116,112 108,120 Z",
        "url(#yellowBall)",
        "#c43a00",
        4,
    )
    return symbol(flames) + small(-6, 44, 0.6) + small(58, 44, 0.6) + small(20, 22, 0.72)


SYMBOLS = {
    "Diamond": diamond,
    "Seven": seven,
    "Dice": dice,
    "Cherry": cherries,
    "Dollar": dollar,
    "Bar": bar,
    "TripleSeven": triple_seven,
}


def rim():
    """The bulbs along the cabinet's arch, from its left foot to the right one."""
    sides = [(20, y) for y in range(370, 140, -40)]
    arch = [(WIDTH / 2 - 300 * math.cos(math.pi * i / 18), 130 - 108 * math.sin(math.pi * i / 18)) for i in range(19)]
    return sides + arch + [(WIDTH - x, y) for x, y in reversed(sides)]


def cabinet():
    x, y, w, h = WINDOW
    outline = f"M4,{HEIGHT - 6} V130 Q4,4 {WIDTH / 2},4 Q{WIDTH - 4},4 {WIDTH - 4},130 V{HEIGHT - 6} Z"
    face = f"M36,{HEIGHT - 14} V132 Q40,36 {WIDTH / 2},36 Q{WIDTH - 40},36 {WIDTH - 36},132 V{HEIGHT - 14} Z"
    return (
        gradient("velvet", "#e0264a", "#8d0a3c", "#4b0a52")
        + gradient("pit", "#0c0420", "#2b1058")
        + shape(outline, "url(#gold)", "#5d2a04", 6)
        + shape(face, "url(#velvet)", "#5d2a04", 4)
        + "".join(
            f'<circle cx="{a:.1f}" cy="{b:.1f}" r="8" fill="url(#bulbOff)" stroke="#5d3204" stroke-width="2"/>'
            for a, b in rim()
        )
        + rounded(x - 14, y - 14, w + 28, h + 28, 18, "url(#gold)", "#5d2a04", 4)
        + rounded(x - 4, y - 4, w + 8, h + 8, 8, "url(#pit)", "#3a1604", 4)
        + rounded(130, 46, 380, 38, 19, "url(#pit)", "url(#gold)", 4)
    )


def lights(odd):
    return "".join(
        f'<circle cx="{a:.1f}" cy="{b:.1f}" r="18" fill="url(#glow)"/>'
        f'<circle cx="{a:.1f}" cy="{b:.1f}" r="7" fill="url(#bulbOn)"/>'
        for i, (a, b) in enumerate(rim())
        if i % 2 == odd
    )


def drum():
    return (
        gradient("drum", "#6f5a9c", "#e9e0ff", "#ffffff", "#ffffff", "#e9e0ff", "#6f5a9c")
        + rounded(0, 0, 156, 270, 4, "url(#drum)")
        + "".join(f'<path d="M0,{line} H156" stroke="#b9a4e0" stroke-width="2" opacity="0.7"/>' for line in (72, 198))
    )


def reel_frame(color, glow):
    halo = (
        f'<filter id="halo{color[1:]}" x="-20%" y="-20%" width="140%" height="140%">'
        '<feGaussianBlur stdDeviation="5"/></filter><rect x="14" y="14" width="156" height="270" rx="8" fill="none"'
        f' stroke="{color}" stroke-width="14" filter="url(#halo{color[1:]})"/>'
        if glow
        else ""
    )
    return (
        halo
        + (
            f'<rect x="14" y="14" width="156" height="270" rx="8" fill="none" stroke="{color}" '
            f'stroke-width="{8 if glow else 3}"/>'
        )
        + (
            '<rect x="14" y="14" width="156" height="270" rx="8" fill="none" stroke="#fff" stroke-width="2"/>'
            if glow
            else ""
        )
    )


def title():
    return (
        '<g filter="url(#shadow)">'
        + headline(290, 84, 92, "Daily Bonus", "#3a0a5e", 24, "#c3131f", 11)
        + shape(star(24, 62, 20, 9), "url(#gold)", "#7a1020", 3)
        + shape(star(556, 62, 20, 9), "url(#gold)", "#7a1020", 3)
        + "</g>"
    )


def day(lit):
    fill = "url(#gold)" if lit else "url(#offDay)"
    return (
        gradient("offDay", "#7b3fd0", "#44188e", "#2a0c62")
        + rounded(4, 4, 96, 60, 14, fill, "#fff6c0" if lit else "url(#gold)", 4 if lit else 3)
        + rounded(10, 8, 84, 18, 9, "url(#shine)", opacity=0.45)
    )


def spin(state):
    fill, outline = {
        "normal": ("url(#green)", "#07380a"),
        "pressed": ("url(#green)", "#07380a"),
        "disabled": ("url(#offSpin)", "#1a0a36"),
    }[state]
    words = text(
        130,
        62,
        48,
        "SPIN",
        "#fff" if state != "disabled" else "#bba8dd",
        "#0c4a0e" if state != "disabled" else "#2a124f",
        8,
    )
    return gradient("offSpin", "#7d6aa8", "#4a3578", "#33205c") + button(
        260, 96, fill, outline, words, state == "pressed"
    )


def small_button(words, pressed):
    return gradient("violet", "#c07bff", "#7a2ad0", "#4a0e98") + button(
        180, 60, "url(#violet)", "#22064a", text(90, 37, 22, words, "#fff", "#3a0a78", 5), pressed
    )


def cell():
    return gradient("cellFill", "#51259c", "#2c0f66") + rounded(3, 3, 184, 82, 14, "url(#cellFill)", "#a47be0", 3)


def cell_light():
    return (
        '<rect x="6" y="6" width="192" height="90" rx="17" fill="#ffe36a" fill-opacity="0.25" stroke="#ffe36a"'
        ' stroke-width="9"/><rect x="6" y="6" width="192" height="90" rx="17" fill="none" stroke="#fff"'
        ' stroke-width="3"/>'
    )


def check(checked):
    mark = (
        '<path d="M14,29 L25,40 L44,12" fill="none" stroke="#6aff5a" stroke-width="9" stroke-linecap="round"'
        ' stroke-linejoin="round"/>'
    )
    return rounded(4, 4, 48, 48, 11, "url(#dark)", "url(#gold)", 4) + (mark if checked else "")


def turning_coin(frame):
    """One of eleven steps of half a turn."""
    turn = math.pi * frame / 11
    wide = max(abs(math.cos(turn)), 0.12)
    return (
        f'<g transform="translate(32 32) scale({wide:.3f} 1) translate(-32 -32)">'
        '<circle cx="32" cy="32" r="29" fill="url(#gold)" stroke="#7a4303" stroke-width="3"/>'
        '<circle cx="32" cy="32" r="20" fill="url(#darkGold)" stroke="#fff0a8" stroke-width="2"/>'
        + shape(star(32, 32, 15, 7), "url(#gold)", "#7a4303", 2)
        + "</g>"
    )


def times():
    return text(22, 36, 40, "×", "url(#gold)", "#3a0a5e", 8)


PICTURES = {f"daily_bonus/Icons/{name}.png": (130, 130, draw) for name, draw in SYMBOLS.items()}
PICTURES |= {f"coin_{i + 1:02}.png": (64, 64, lambda i=i: turning_coin(i)) for i in range(11)}
PICTURES |= {
    "daily_bonus/cabinet.png": (WIDTH, HEIGHT, cabinet),
    "daily_bonus/lights_1.png": (WIDTH, HEIGHT, lambda: lights(0)),
    "daily_bonus/lights_2.png": (WIDTH, HEIGHT, lambda: lights(1)),
    "daily_bonus/drum.png": (156, 270, drum),
    "daily_bonus/frame.png": (184, 298, lambda: reel_frame("#d9a441", False)),
    "daily_bonus/frame_purple.png": (184, 298, lambda: reel_frame("#c44dff", True)),
    "daily_bonus/frame_yellow.png": (184, 298, lambda: reel_frame("#ffd21e", True)),
    "daily_bonus/title.png": (580, 120, title),
    "daily_bonus/day.png": (104, 68, lambda: day(False)),
    "daily_bonus/day_lit.png": (104, 68, lambda: day(True)),
    "daily_bonus/spin.png": (260, 96, lambda: spin("normal")),
    "daily_bonus/spin_pressed.png": (260, 96, lambda: spin("pressed")),
    "daily_bonus/spin_disabled.png": (260, 96, lambda: spin("disabled")),
    "daily_bonus/prizes.png": (180, 60, lambda: small_button("PAY TABLE", False)),
    "daily_bonus/prizes_pressed.png": (180, 60, lambda: small_button("PAY TABLE", True)),
    "daily_bonus/back.png": (180, 60, lambda: small_button("BACK", False)),
    "daily_bonus/back_pressed.png": (180, 60, lambda: small_button("BACK", True)),
    "daily_bonus/cell.png": (190, 88, cell),
    "daily_bonus/cell_light.png": (204, 102, cell_light),
    "daily_bonus/checkbox_state_on.png": (56, 56, lambda: check(True)),
    "daily_bonus/checkbox_state_off.png": (56, 56, lambda: check(False)),
    "daily_bonus/times.png": (44, 48, times),
}


if __name__ == "__main__":
    sheet("daily_bonus", PICTURES, 1536)
