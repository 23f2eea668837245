#!/usr/bin/env python3
"""Draws the pictures that come with the server's offers, into the folders of Content/Popups."""
from draw import coin, rounded, shape, small, star, symbol
from draw_bars import gift
from draw_hud import chest
from draw_lobby import UPRIGHT, icon, lock
from motifs.emblems import starlight
from draw_popups import mark, plain_button, ribbon
from motifs import scaled
from sheets import gradient, render


def rays(x, y, radius, count, color, opacity):
    from math import cos, pi, sin

    corners = [(x + radius * cos(i * pi / count), y + radius * sin(i * pi / count)) for i in range(2 * count)]
    return "".join(
        f'<path d="M{x},{y} L{corners[i][0]:.0f},{corners[i][1]:.0f} L{corners[i + 1][0]:.0f},{corners[i + 1][1]:.0f}'
        f' Z" fill="{color}" opacity="{opacity}"/>'
        for i in range(0, 2 * count, 2)
    )


def board(x, y, width, height, light, dark):
    """A golden frame around a field that is lit from above."""
    return (
        gradient("board" + light[1:], light, dark)
        + rounded(x, y, width, height, 36, f"url(#board{light[1:]})", "#2a0c00", 14)
        + rounded(x, y, width, height, 36, "none", "url(#gold)", 8)
        + rounded(x + 12, y + 12, width - 24, height - 24, 26, "none", "rgba(255,220,130,0.35)", 2)
    )


def title_ribbon(x, y, scale):
    return f'<g transform="translate({x} {y}) scale({scale})">{ribbon()}</g>'


def twinkles(places):
    return "".join(
        f'<path d="{star(x, y, size, size * 0.16, 4)}" fill="#fffbe0" opacity="0.9"/>' for x, y, size in places
    )


def heap(rows):
    """Coins in a pile, the widest row at the bottom."""
    width = rows * 30 + 34
    places = [(x * 30 + row * 15, (rows - 1 - row) * 23) for row in range(rows) for x in range(rows - row)]
    coins = "".join(
        f'<svg x="{x + 6}" y="{y + 4}" width="54" height="54" viewBox="0 0 64 64">{coin()}</svg>' for x, y in places
    )
    return width + 8, rows * 23 + 44, symbol(coins)


def sale_background(light="#8a2be0", dark="#240a58"):
    body = (
        '<clipPath id="inside"><rect x="40" y="70" width="880" height="500" rx="36"/></clipPath>'
        + board(40, 70, 880, 500, light, dark)
        + f'<g clip-path="url(#inside)">{rays(480, 120, 760, 18, "#ffd76a", 0.10)}</g>'
        + rounded(40, 70, 880, 500, 36, "none", "url(#gold)", 8)
        + title_ribbon(186, 14, 1.633)
        + twinkles([(92, 120, 22), (870, 500, 26), (120, 520, 18), (842, 150, 16)])
    )
    return 960, 640, body


def card(width=250, height=350, light="#4a23a8", dark="#16073c"):
    return (
        width,
        height,
        (
            board(8, 8, width - 16, height - 16, light, dark)
            + f'<ellipse cx="{width / 2}" cy="{height * 0.32}" rx="{width * 0.4}" ry="{height * 0.24}" '
            'fill="url(#glow)" opacity="0.55"/>'
        ),
    )


def timer_plate():
    return (
        360,
        52,
        (
            gradient("pit", "#0c0420", "#34186a")
            + rounded(4, 4, 352, 44, 22, "url(#pit)", "#3a1500", 7)
            + rounded(4, 4, 352, 44, 22, "none", "url(#gold)", 4)
        ),
    )


def best_value():
    return (
        208,
        56,
        (
            shape("M14,18 H194 L180,34 L194,50 H14 L28,34 Z", "url(#red)", "#4a0008", 5)
            + rounded(28, 5, 152, 42, 9, "url(#gold)", "#5d2a04", 4)
        ),
    )


def hour_background():
    body = (
        '<clipPath id="inside"><rect x="70" y="80" width="820" height="470" rx="36"/></clipPath>'
        + board(70, 80, 820, 470, "#d8301c", "#4a0414")
        + f'<g clip-path="url(#inside)">{rays(300, 330, 640, 20, "#ffe08a", 0.13)}</g>'
        + rounded(70, 80, 820, 470, 36, "none", "url(#gold)", 8)
        + title_ribbon(186, 24, 1.633)
    )
    return 960, 640, body


def clock():
    """Its hands stand at five to twelve."""
    return (
        190,
        190,
        symbol(
            '<circle cx="95" cy="92" r="82" fill="url(#gold)" stroke="#5d2a04" stroke-width="5"/>'
            '<circle cx="95" cy="92" r="64" fill="#fffbe8" stroke="#a9650d" stroke-width="5"/>'
            + "".join(
                f'<rect x="92" y="34" width="6" height="13" rx="3" fill="#7a4303" transform="rotate({i * 30} 95 92)"/>'
                for i in range(12)
            )
            + '<path d="M95,92 V58" stroke="#c01024" stroke-width="10" stroke-linecap="round"/>'
            '<path d="M95,92 L74,46" stroke="#3a1500" stroke-width="7" stroke-linecap="round"/>'
            '<circle cx="95" cy="92" r="9" fill="#3a1500"/>'
        ),
    )


def halo():
    fade = (
        '<radialGradient id="fading" gradientUnits="userSpaceOnUse" cx="190" cy="190" r="188"><stop offset="0.3" '
        'stop-color="#fff3b0"/><stop offset="1" stop-color="#fff3b0" stop-opacity="0"/></radialGradient>'
    )
    return (
        380,
        380,
        (fade + rays(190, 190, 188, 14, "url(#fading)", 0.8) + '<circle cx="190" cy="190" r="150" fill="url(#glow)"/>'),
    )


def gift_background():
    body = (
        '<clipPath id="inside"><rect x="170" y="80" width="620" height="480" rx="36"/></clipPath>'
        + board(170, 80, 620, 480, "#1f9c4a", "#043018")
        + (
            f'<g clip-path="url(#inside)">{rays(480, 330, 640, 20, "#f6ffb0", 0.14)}'
            '<circle cx="480" cy="320" r="210" fill="url(#glow)" opacity="0.8"/></g>'
        )
        + rounded(170, 80, 620, 480, 36, "none", "url(#gold)", 8)
        + title_ribbon(186, 24, 1.633)
        + twinkles([(232, 190, 22), (728, 230, 26), (250, 430, 18), (712, 410, 20)])
    )
    return 960, 640, body


def gift_box():
    return 320, 270, scaled(3, gift())


def lobby_banner(name, motif, colors):
    """As large as a game's icon; its lower edge has room for a countdown."""
    width, height = UPRIGHT
    return (
        width,
        height,
        (
            icon(UPRIGHT, name, motif, *colors)
            + rounded(22, height - 45, width - 44, 32, 16, "#16062e", "url(#gold)", 3)
        ),
    )


def small_clock():
    return f'<g transform="translate(4 4) scale(0.64)">{clock()[2]}</g>'


def days_background():
    body = (
        '<clipPath id="inside"><rect x="40" y="80" width="880" height="480" rx="36"/></clipPath>'
        + board(40, 80, 880, 480, "#0f86c8", "#07204e")
        + f'<g clip-path="url(#inside)">{rays(480, 330, 760, 22, "#9fe8ff", 0.10)}</g>'
        + rounded(40, 80, 880, 480, 36, "none", "url(#gold)", 8)
        + title_ribbon(186, 24, 1.633)
        + rounded(70, 180, 596, 300, 28, "rgba(4,14,44,0.45)", "rgba(255,220,130,0.4)", 2)
    )
    return 960, 640, body


def gift_of_day(state):
    """A gift that is yet to come, that is there, or that the player has."""
    dim = 'opacity="0.55"' if state == "locked" else ""
    glow = '<ellipse cx="67" cy="74" rx="66" ry="62" fill="url(#glow)"/>' if state == "ready" else ""
    body = f'<g {dim}><svg x="2" y="6" width="130" height="118" viewBox="10 2 86 84">{gift()}</svg></g>'
    if state == "locked":
        body += f'<svg x="42" y="54" width="50" height="56" viewBox="0 0 54 54">{lock()}</svg>'
    if state == "open":
        body += f'<svg x="30" y="44" width="80" height="76" viewBox="0 0 42 40">{mark(True)}</svg>'
    return 134, 134, glow + body


def treasure_chest(is_open):
    return 220, 176, chest(is_open)


def radio_button(on):
    """Picks one of the offers of a list."""
    lamp = (
        '<circle cx="24" cy="24" r="11" fill="url(#greenBall)" stroke="#0a3a08" stroke-width="2"/>'
        '<ellipse cx="21" cy="19" rx="5" ry="3" fill="#fff" opacity="0.7"/>'
        if on
        else ""
    )
    return (
        48,
        48,
        (
            gradient("pit", "#0c0420", "#34186a")
            + (
                '<circle cx="24" cy="24" r="19" fill="url(#pit)" stroke="#3a1500" stroke-width="7"/>'
                '<circle cx="24" cy="24" r="19" fill="none" stroke="url(#gold)" stroke-width="4"/>'
            )
            + lamp
        ),
    )


def BUY():
    return (230, 74, plain_button("green"))


def CLOSE():
    return (56, 56, small("×"))


PICTURES = {
    "star_sale/back": sale_background,
    "star_sale/card": card,
    "star_sale/timer": timer_plate,
    "star_sale/best_value": best_value,
    "star_sale/buy": BUY,
    "star_sale/close": CLOSE,
    "star_sale/coins_0": lambda: heap(3),
    "star_sale/coins_1": lambda: heap(4),
    "star_sale/coins_2": lambda: heap(5),
    "coin_store/back": lambda: sale_background("#1f7ae0", "#06205c"),
    "coin_store/card": lambda: card(286, 500, "#2456b8", "#07163c"),
    "coin_store/best_value": best_value,
    "coin_store/buy": BUY,
    "coin_store/close": CLOSE,
    "coin_store/coins_0": lambda: heap(2),
    "coin_store/coins_1": lambda: heap(3),
    "coin_store/coins_2": lambda: heap(4),
    "coin_store/coins_3": lambda: heap(5),
    "treasure_days/back": days_background,
    "treasure_days/close": CLOSE,
    "treasure_days/collect": BUY,
    "treasure_days/chest": lambda: treasure_chest(False),
    "treasure_days/chest_open": lambda: treasure_chest(True),
    "lucky_gift/back": gift_background,
    "lucky_gift/box": gift_box,
    "lucky_gift/collect": BUY,
    "star_banner/back": lambda: lobby_banner("Star\nSale", starlight, ("#c05aff", "#6a1cc0", "#240650")),
    "hour_banner/back": lambda: lobby_banner("Golden\nHour", small_clock, ("#ffb03a", "#e0401c", "#5c0410")),
}


for _offer in ("golden_hour", "last_offer"):
    PICTURES |= {
        f"{_offer}/back": hour_background,
        f"{_offer}/clock": clock,
        f"{_offer}/halo": halo,
        f"{_offer}/coins": lambda: heap(6),
        f"{_offer}/buy": BUY,
        f"{_offer}/close": CLOSE,
    }
for _state in ("locked", "closed", "ready", "open"):
    PICTURES[f"treasure_days/gift_{_state}"] = lambda state=_state: gift_of_day(state)


if __name__ == "__main__":
    for name, draw in PICTURES.items():
        width, height, body = draw()
        render(width, height, body, f"../Popups/{name}.png")
    for state in ("on", "off"):
        render(*radio_button(state == "on"), f"../Features/DynamicPopups/dynamic_popup_radio_button_{state}.png")
