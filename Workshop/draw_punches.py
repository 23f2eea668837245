#!/usr/bin/env python3
"""Draws the punch-card programme on the sheet punches.png, what collections without pictures of their own look like
on punch_collection.png, and the sample collections in Content/Punches, each with its property list."""
import os

import draw
from draw import coin, rounded, shape, star, symbol, text
from draw_bars import long_button
from draw_purchases import reward
from draw_widgets import PICTURES as WIDGETS
from sheets import DRAWN, gradient, render, sheet


def face(fill, rim, ornament):
    """A punch card without its places."""
    stars = "".join(shape(star(22 + 48 * i, 22 + 186 * (i % 2), 9, 4), ornament, "none", 0) for i in range(8))
    return (
        rounded(4, 4, 372, 222, 22, "#1d0848")
        + rounded(4, 2, 372, 220, 22, fill, rim, 6)
        + rounded(12, 10, 356, 204, 16, "none", "rgba(255,255,255,0.35)", 2)
        + stars
    )


def regular():
    return gradient("regular", "#8f4ae0", "#5a1fb4", "#3a1080") + face(
        "url(#regular)", "url(#gold)", "rgba(255,255,255,0.14)"
    )


def golden():
    return gradient("golden", "#fff3b0", "#ffc93a", "#e0860f") + face("url(#golden)", "#fffbe0", "rgba(140,70,0,0.22)")


def place(dark, rim):
    return (
        f'<circle cx="30" cy="30" r="25" fill="{dark}" stroke="{rim}" stroke-width="3" stroke-dasharray="5 4"/>'
        '<ellipse cx="30" cy="15" rx="14" ry="5" fill="#fff" opacity="0.12"/>'
    )


def punched():
    return '<circle cx="30" cy="30" r="26" fill="url(#redBall)" stroke="url(#gold)" stroke-width="4"/>' + shape(
        star(30, 31, 19, 9), "url(#gold)", "#6b2d00", 2.5
    )


def large_punch():
    return f'<svg width="200" height="200" viewBox="0 0 60 60">{punched()}</svg>'


def gift(lid=True, ribbon="url(#gold)"):
    """A box with a bow; without its lid it shines."""
    box = rounded(18, 62, 104, 66, 8, "url(#purpleBall)", "#35076e", 4) + rounded(60, 62, 20, 66, 0, ribbon)
    if not lid:
        return '<circle cx="70" cy="58" r="58" fill="url(#glow)"/>' + symbol(box)
    return symbol(
        box
        + rounded(10, 42, 120, 26, 8, "url(#purpleBall)", "#35076e", 4)
        + rounded(60, 42, 20, 26, 0, ribbon)
        + shape("M70,42 Q40,6 30,24 Q26,40 70,42 Q100,6 110,24 Q114,40 70,42 Z", ribbon, "#6b3300", 3)
    )


def prize():
    return f'<svg width="34" height="34" viewBox="0 0 140 136">{gift()}</svg>'


def tool(turn, drop):
    """The player's stamp."""
    handle = (
        shape("M46,10 Q46,2 60,2 Q74,2 74,10 Q74,26 68,40 H52 Q46,26 46,10 Z", "url(#red)", "#4a0008", 4)
        + rounded(30, 40, 60, 18, 6, "url(#gold)", "#5d2a04", 4)
        + rounded(24, 56, 72, 30, 8, "url(#dark)", "#12062c", 4)
        + rounded(30, 84, 60, 8, 3, "#e3141e", "#4a0008", 2)
    )
    return f'<g filter="url(#shadow)" transform="translate(0 {drop}) rotate({turn} 60 60)">{handle}</g>'


def back():
    """Of a card on the wheel."""
    return rounded(3, 3, 154, 82, 12, "url(#dark)", "url(#gold)", 4) + shape(
        star(80, 45, 26, 12), "url(#gold)", "#6b3300", 3
    )


def ticker():
    return (
        rounded(4, 6, 372, 102, 30, "#1d0848")
        + rounded(4, 3, 372, 100, 30, "url(#panel)", "url(#gold)", 5)
        + rounded(14, 11, 352, 34, 17, "rgba(255,255,255,0.09)")
    )


def column(name, above, below, rim):
    return (
        gradient(name, above, below)
        + rounded(4, 4, 82, 112, 16, f"url(#{name})", rim, 4)
        + rounded(9, 9, 72, 30, 11, "rgba(255,255,255,0.08)")
    )


def frame():
    return rounded(3, 3, 96, 64, 10, "none", "#5d2a04", 7) + rounded(3, 3, 96, 64, 10, "none", "url(#gold)", 4)


def arrow():
    return symbol(shape("M4,14 H18 V4 L38,20 L18,36 V26 H4 Z", "url(#green)", "#07380a", 3))


def badge(fill, body):
    return f'<circle cx="16" cy="16" r="13" fill="url(#{fill})" stroke="#fff" stroke-width="3"/>' + body


def ribbon(words, fill, outline):
    return (
        '<g transform="rotate(-14 66 36)">'
        + rounded(4, 20, 124, 32, 6, f"url(#{fill})", outline, 4)
        + text(66, 42, 17, words, "#fff", outline, 4)
        + "</g>"
    )


def clock():
    return symbol(
        '<circle cx="60" cy="60" r="50" fill="url(#gold)" stroke="#5d2a04" stroke-width="4"/>'
        '<circle cx="60" cy="60" r="39" fill="#fffdf0" stroke="#b96a08" stroke-width="3"/>'
    ) + "".join(
        f'<path d="M60,26 V32" stroke="#5d2a04" stroke-width="4" transform="rotate({a} 60 60)"/>'
        for a in range(0, 360, 30)
    )


def hand():
    """It turns around its lower end."""
    return shape("M6,2 L10,34 H2 Z", "#e3141e", "#4a0008", 2)


def from_rewards(name):
    return lambda: reward(name, 90)


PICTURES = {
    "card_regular.png": (380, 230, regular),
    "card_gold.png": (380, 230, golden),
    "card_grey.png": (380, 230, lambda: rounded(1, 0, 378, 226, 24, "rgba(14,8,30,0.55)")),
    "place.png": (60, 60, lambda: place("#2a0c60", "#b98cff")),
    "place_gold.png": (60, 60, lambda: place("#a45c06", "#fff3b0")),
    "place_punched.png": (60, 60, punched),
    "punch_large.png": (200, 200, large_punch),
    "prize.png": (34, 34, prize),
    "tool.png": (120, 110, lambda: tool(0, 4)),
    "tool_moving.png": (120, 110, lambda: tool(18, 4)),
    "tool_punch.png": (120, 110, lambda: tool(0, 12)),
    "column.png": (90, 120, lambda: column("shelf", "#4c2496", "#2a1060", "#8a58d8")),
    "column_selected.png": (90, 120, lambda: column("litShelf", "#c07dff", "#6a28c0", "url(#gold)")),
    "active.png": (102, 70, frame),
    "ticker.png": (380, 112, ticker),
    "arrow.png": (44, 42, arrow),
    "special.png": (32, 32, lambda: badge("yellowBall", shape(star(16, 16, 9, 4), "#8a4b00", "none", 0))),
    "completed.png": (32, 32, lambda: badge("greenBall", shape("M9,16 L14,21 L23,10", "none", "#fff", 4))),
    "collected.png": (132, 72, lambda: ribbon("COLLECTED", "green", "#07380a")),
    "expired.png": (132, 72, lambda: ribbon("EXPIRED", "red", "#4a0008")),
    "box.png": (140, 136, gift),
    "box_open.png": (140, 136, lambda: gift(False)),
    "clock.png": (120, 124, clock),
    "clock_hand.png": (12, 36, hand),
    "red.png": (230, 74, lambda: long_button(230, 74, "red", "#4a0008", "")),
    "coins.png": (90, 90, from_rewards("Credits")),
    "level.png": (90, 90, from_rewards("LevelUp")),
    "free_rounds.png": (90, 90, from_rewards("FreeSpins")),
}
PICTURES = {"punch_program/" + name: picture for name, picture in PICTURES.items()}
PICTURES["punch_raffle_popup/win.png"] = (160, 88, lambda: back())
PICTURES.update(
    {
        name.replace("lobby/scroll_bar", "collection_claim_bar/Bar"): picture
        for name, picture in WIDGETS.items()
        if "scroll_bar" in name and "Dots" not in name
    }
)


# ---- Collections


def heading(words):
    return text(100, 38, 30, words, "url(#gold)", "#3a1500", 7, "Lobster Two")


def year():
    return rounded(2, 2, 60, 24, 12, "#1d0848", "url(#gold)", 2) + text(32, 20, 15, "2026", "#ffe27a", "none", 0)


def card(colors, body, blurred):
    lit = '<circle cx="80" cy="42" r="40" fill="url(#glow)" opacity="0.6"/>'
    picture = (
        gradient("sky", *colors)
        + rounded(3, 3, 154, 82, 12, "url(#sky)", "url(#gold)", 4)
        + lit
        + f'<svg x="45" y="9" width="70" height="70" viewBox="0 0 130 130">{body}</svg>'
    )
    blur = (
        '<filter id="motion" x="-10%" y="-20%" width="120%" height="140%"><feGaussianBlur stdDeviation="0 7"/></filter>'
    )
    return blur + f'<g filter="url(#motion)">{picture}</g>' if blurred else picture


def collection(folder, file_name, words, colors, symbols):
    pictures = {"title.png": (200, 54, lambda: heading(words)), "year.png": (64, 28, year)}
    for state in ("normal", "blurred"):
        for name, body in symbols.items():
            pictures[f"cards/{state}/{name}.png"] = (160, 88, lambda b=body, s=state: card(colors, b(), s == "blurred"))
    sheet(
        file_name, {f"punch_program/collections/{folder}/{name}": picture for name, picture in pictures.items()}, 1024
    )


def big_coin():
    return f'<svg x="10" y="10" width="110" height="110" viewBox="0 0 64 64">{coin()}</svg>'


def big_star():
    return symbol(shape(star(65, 66, 56, 25), "url(#gold)", "#6b3300", 4))


COLLECTIONS = {
    "orchard": (
        "Orchard",
        ("#d8ffb0", "#4fae2a", "#135c1c"),
        {"cherries": draw.cherries, "lemon": draw.lemon, "plum": draw.plum, "bell": draw.bell, "star": big_star},
    ),
    "treasury": (
        "Treasury",
        ("#9fe8ff", "#2a76d0", "#0c2c78"),
        {"diamond": draw.diamond, "crown": draw.crown, "coin": big_coin, "bell": draw.bell, "star": big_star},
    ),
    "lucky_night": (
        "Lucky Night",
        ("#ffb0e8", "#b02a96", "#4a0c58"),
        {"seven": draw.seven, "bar": draw.bar, "wild": draw.wild, "coin": big_coin, "star": big_star},
    ),
    "classics": (
        "Classics",
        ("#ffe2a8", "#e06a1a", "#7a1c0c"),
        {"bar": draw.bar, "seven": draw.seven, "cherries": draw.cherries, "bell": draw.bell, "lemon": draw.lemon},
    ),
    "royal_gala": (
        "Royal Gala",
        ("#ffc2c2", "#c01a3a", "#4a0618"),
        {"crown": draw.crown, "diamond": draw.diamond, "wild": draw.wild, "star": big_star, "coin": big_coin},
    ),
}


def new_collection():
    """What the server shows of a collection that has just come."""
    return (
        120,
        80,
        '<g transform="scale(0.75 0.909)">'
        + card(*COLLECTIONS["royal_gala"][1:2], draw.crown(), False)
        + "</g>"
        + rounded(62, 52, 54, 25, 6, "url(#green)", "#07380a", 3)
        + text(89, 70, 17, "NEW!", "#fff", "#07380a", 3),
    )


if __name__ == "__main__":
    render(*new_collection(), "new_collection.png")
    sheet("punches", PICTURES, 1024)
    collection(
        "_DefaultCollection",
        "punch_collection",
        "Collection",
        ("#c9a8ff", "#7a3fd0", "#351080"),
        {"_DefaultCard": big_star},
    )
    for _name, (_words, _colors, _symbols) in COLLECTIONS.items():
        _folder = os.path.join("..", "Punches", _name)
        os.makedirs(os.path.join(DRAWN, _folder), exist_ok=True)
        collection(
            _name,
            os.path.join(_folder, "collection_atlas_0"),
            _words,
            _colors,
            {f"{_name}_{card_name}": body for card_name, body in _symbols.items()},
        )
