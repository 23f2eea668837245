#!/usr/bin/env python3
"""Draws what the popups about purchases and lists of rewards show, on the sheets purchases.png and rewards.png with
their property lists."""
from draw import coin, rounded, shape, star, symbol
from sheets import gradient, sheet


def token(fill, outline, body):
    """A round sign."""
    return symbol(
        '<circle cx="70" cy="66" r="56" fill="url(#gold)" stroke="#5d2a04" stroke-width="5"/>'
        f'<circle cx="70" cy="66" r="45" fill="url(#{fill})" stroke="{outline}" stroke-width="4"/>'
        + body
        + '<ellipse cx="58" cy="38" rx="24" ry="10" fill="#fff" opacity="0.35"/>'
    )


def warning():
    return token(
        "yellowBall",
        "#8a4b00",
        shape("M62,34 H78 L74,76 H66 Z", "#6b3300", "#6b3300", 6) + '<circle cx="70" cy="92" r="8" fill="#6b3300"/>',
    )


def waiting():
    """An hourglass."""
    return token(
        "blue",
        "#06246a",
        shape("M50,38 H90 Q90,58 74,66 Q90,74 90,94 H50 Q50,74 66,66 Q50,58 50,38 Z", "#e9fbff", "#06246a", 4)
        + shape(
            "M57,50 H83 Q80,58 70,64 Q60,58 57,50 Z M70,74 Q84,82 84,90 H56 Q56,82 70,74 Z", "#ffb21e", "#b96a08", 1
        )
        + rounded(45, 32, 50, 8, 4, "url(#gold)", "#5d2a04", 2)
        + rounded(45, 92, 50, 8, 4, "url(#gold)", "#5d2a04", 2),
    )


def refused():
    cross = "M52,48 L88,84 M88,48 L52,84"
    return token("redBall", "#4a0008", shape(cross, "none", "#4a0008", 20) + shape(cross, "none", "#fff", 12))


def tile(body):
    return gradient("tile", "#5a2aa0", "#26104e") + rounded(4, 4, 76, 76, 20, "url(#tile)", "url(#gold)", 5) + body


def turbo():
    return tile(shape("M48,12 L22,46 H38 L32,72 L62,36 H46 Z", "url(#yellowBall)", "#6b3300", 3))


def experience():
    return tile(
        shape(star(42, 43, 29, 13), "url(#blue)", "#06246a", 3)
        + shape("M42,26 L54,42 H47 V56 H37 V42 H30 Z", "#fff", "#06246a", 2)
    )


def coins():
    return tile(
        "".join(
            f'<svg x="{x}" y="{y}" width="38" height="38" viewBox="0 0 64 64">{coin()}</svg>'
            for x, y in ((10, 36), (36, 36), (23, 12))
        )
    )


PICTURES = {
    "icon1.png": (140, 136, warning),
    "icon2.png": (140, 136, waiting),
    "icon3.png": (140, 136, refused),
    "purchase/turbo.png": (84, 84, turbo),
    "purchase/xp.png": (84, 84, experience),
    "purchase/coins.png": (84, 84, coins),
}


# ---- Lists of rewards

FRAME = (640, 260, 68, 170)  # width; heights of the top, of what stretches, of the bottom


def level_gradient(name, above, middle, below):
    """One colour where the frame stretches."""
    return (
        f'<linearGradient id="{name}" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="{above}"/>'
        f'<stop offset="0.52" stop-color="{middle}"/><stop offset="0.66" stop-color="{middle}"/>'
        f'<stop offset="1" stop-color="{below}"/></linearGradient>'
    )


def frame(part):
    width, *heights = FRAME
    height = sum(heights)
    return (
        f'<g transform="translate(0 {-sum(heights[:part])})">'
        + level_gradient("velvet", "#6a2cc0", "#34127a", "#1d0848")
        + level_gradient("rim", "#fff0a8", "#f0a21a", "#ffd155")
        + rounded(6, 6, width - 12, height - 12, 34, "url(#velvet)", "#3a1500", 11)
        + rounded(6, 6, width - 12, height - 12, 34, "none", "url(#rim)", 6)
        + rounded(14, 14, width - 28, height - 28, 27, "none", "rgba(255,214,120,0.35)", 2)
        + "</g>"
    )


def row(width, height):
    return (
        gradient("row", "#7b3fd0", "#4a1f92")
        + rounded(3, 3, width - 6, height - 6, 18, "url(#row)", "#1d0848", 5)
        + rounded(5, 5, width - 10, height - 10, 16, "none", "#b98cff", 2)
    )


def line():
    return rounded(0, 0, 540, 3, 1.5, "#ffe9a8")


def stack():
    return "".join(
        f'<svg x="{x}" y="{y}" width="42" height="42" viewBox="0 0 64 64">{coin()}</svg>'
        for x, y in ((4, 50), (50, 50), (27, 50), (15, 28), (39, 28), (27, 6))
    )


def level():
    return shape(star(48, 50, 44, 20), "url(#blue)", "#06246a", 4) + shape(
        "M48,24 L68,48 H57 V70 H39 V48 H28 Z", "#fff", "#06246a", 3
    )


def token_of(body):
    return (
        '<circle cx="48" cy="48" r="42" fill="url(#purpleBall)" stroke="#35076e" stroke-width="4"/>'
        '<circle cx="48" cy="48" r="33" fill="none" stroke="#ffe27a" stroke-width="3" stroke-dasharray="4 5"/>'
    ) + body


def premium():
    return token_of(
        shape("M24,58 L28,34 L40,46 L48,28 L56,46 L68,34 L72,58 Z", "url(#gold)", "#5d2a04", 3)
        + rounded(25, 60, 46, 8, 3, "url(#gold)", "#5d2a04", 2)
    )


def seal():
    return (
        shape(star(48, 48, 45, 38, 18), "url(#gold)", "#5d2a04", 3)
        + '<circle cx="48" cy="48" r="32" fill="url(#redBall)" stroke="#4a0008" stroke-width="3"/>'
    )


def reels():
    boxes = "".join(
        rounded(9 + 27 * i, 25, 24, 46, 4, "url(#reel)", "#5d2a04", 2)
        + shape(star(21 + 27 * i, 48, 10, 4.5), "url(#gold)", "#7a4303", 1.5)
        for i in range(3)
    )
    return (
        rounded(3, 16, 90, 64, 12, "url(#red)", "#4a0008", 4)
        + rounded(3, 16, 90, 64, 12, "none", "url(#gold)", 3)
        + boxes
    )


def loyalty():
    return shape("M48,86 C-12,44 22,4 48,28 C74,4 108,44 48,86 Z", "url(#redBall)", "#4a0008", 4) + shape(
        star(48, 46, 18, 8), "url(#gold)", "#7a4303", 2
    )


REWARDS = {
    "Credits": stack,
    "LevelUp": level,
    "PremiumTokens": premium,
    "Punches": seal,
    "FreeSpins": reels,
    "LoyaltyPoints": loyalty,
}


def reward(name, size):
    return f'<svg width="{size}" height="{size}" viewBox="-2 -2 100 100">{symbol(REWARDS[name]())}</svg>'


LISTS = {
    f"bonus/frame_{name}.png": (FRAME[0], FRAME[i + 1], lambda i=i: frame(i))
    for i, name in enumerate(("top", "middle", "bottom"))
}
LISTS.update(
    {
        "bonus/row.png": (560, 58, lambda: row(560, 58)),
        "bonus/cell.png": (190, 180, lambda: row(190, 180)),
        "bonus/line.png": (540, 3, line),
    }
)
for _name in REWARDS:
    LISTS[f"icons/bonus_alert_icon_{_name}.png"] = (54, 54, lambda name=_name: reward(name, 54))
    LISTS[f"icons/bonus_support_icon_{_name}.png"] = (96, 96, lambda name=_name: reward(name, 96))


if __name__ == "__main__":
    sheet("purchases", PICTURES, 512)
    sheet("rewards", LISTS, 1024)
