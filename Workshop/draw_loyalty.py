#!/usr/bin/env python3
"""Draws the loyalty statuses and what their popups show: the sheet loyalty.png with its property list."""
from draw import bar, coin, headline, rounded, shape, star, symbol, text
from draw_bars import calendar, gift
from draw_offers import heap
from draw_vip import benefit, inside
from sheets import gradient, sheet

# By the server's number: the name, the colours of its metal from light to dark, and those of the shield.
STATUSES = {
    10: ("Bronze", ("#ffe0c0", "#d68a4a", "#7a3c10"), ("#8a3ae0", "#3d0e8a")),
    20: ("Silver", ("#ffffff", "#c2cbe0", "#5f6a86"), ("#8a3ae0", "#3d0e8a")),
    30: ("Gold", ("#fff9c8", "#ffcf30", "#b46a00"), ("#8a3ae0", "#3d0e8a")),
    40: ("Platinum", ("#ffffff", "#c4f2ea", "#3f9a94"), ("#1f9a94", "#053c48")),
    50: ("Diamond", ("#ffffff", "#7fe0ff", "#1a7ad0"), ("#1a3aa8", "#08124a")),
    60: ("Red Diamond", ("#ffe0dc", "#ff5a4e", "#a00014"), ("#5a0a30", "#24020f")),
    70: ("Emerald", ("#e8ffd8", "#4ee07a", "#0a7a3a"), ("#0a5a4a", "#02241c")),
}

STARS = {60: "Red_Diamond", 70: "Jadeite"}  # where the picture's name is another one


def card(status):
    """The status' star on a shield."""
    _, metal, shield = STATUSES[status]
    name = f"metal{status}"
    crown = (
        shape("M20,10 L22,2 L28,7 L32,0 L36,7 L42,2 L44,10 Z", f"url(#{name})", "#3a1500", 1.5) if status >= 60 else ""
    )
    body = (
        shape("M32,5 L58,14 V36 Q56,54 32,63 Q8,54 6,36 V14 Z", f"url(#shield{status})", "#1c0442", 3)
        + shape("M32,9 L54,17 V36 Q52,51 32,59 Q12,51 10,36 V17 Z", "none", f"url(#{name})", 4)
        + '<path d="M14,19 L32,13 L50,19 V28 Q32,20 14,28 Z" fill="#fff" opacity="0.18"/>'
        + shape(star(32, 36, 18, 8.5), f"url(#{name})", "#3a1500", 2)
        + crown
    )
    return (
        gradient(name, *metal)
        + gradient(f"shield{status}", *shield)
        + f'<svg width="160" height="175" viewBox="0 -1 64 70">{symbol(body)}</svg>'
    )


def plain_star(status):
    return gradient(f"star{status}", *STATUSES[status][1]) + symbol(
        shape(star(75, 80, 68, 32), f"url(#star{status})", "#3a1500", 5)
        + shape(star(75, 80, 46, 22), "rgba(255,255,255,0.25)", "none", 0)
    )


def name(status):
    words, metal, _ = STATUSES[status]
    size = 30 if len(words) > 9 else 36
    return gradient(f"name{status}", *metal) + text(115, 38, size, words.upper(), f"url(#name{status})", "#2a0a52", 8)


def banner(words, fill, outline):
    """Above a status: whose it is."""
    return (
        shape("M4,8 H176 L166,22 L176,36 H4 L14,22 Z", f"url(#{fill})", outline, 4)
        + '<path d="M14,11 H166 L162,18 H18 Z" fill="#fff" opacity="0.3"/>'
        + text(90, 29, 19, words, "#fff", outline, 4)
    )


def tube():
    return (
        gradient("pit", "#0c0420", "#1d0b3f", "#34186a")
        + rounded(3, 3, 394, 38, 19, "url(#pit)", "#3a1500", 6)
        + rounded(3, 3, 394, 38, 19, "none", "url(#gold)", 4)
    )


def tube_fill():
    return rounded(0, 0, 384, 28, 14, "url(#green)") + rounded(10, 4, 364, 9, 4.5, "rgba(255,255,255,0.45)")


def heading(words, metal):
    stops = STATUSES[metal][1]
    return gradient(f"heading{metal}", *stops) + headline(
        300, 74, 64, words, "#3a0a5e", 18, "#2a0a52", 6, fill=f"url(#heading{metal})"
    )


def door():
    """Its left leaf."""
    panels = "".join(
        rounded(34, y, 342, height, 16, "url(#leaf)", "#2a0420", 8)
        + rounded(34, y, 342, height, 16, "none", "url(#gold)", 4)
        + shape(star(205, y + height / 2, 34, 16), "url(#gold)", "#6b3300", 3)
        for y, height in ((34, 180), (244, 180))
    )
    knob = '<circle cx="392" cy="232" r="11" fill="url(#gold)" stroke="#5d2a04" stroke-width="3"/>'
    return (
        gradient("leaf", "#b0123a", "#6a0a34", "#35041f")
        + gradient("frame", "#8f1038", "#4a0828")
        + rounded(3, 3, 404, 452, 10, "url(#frame)", "#2a0420", 6)
        + rounded(8, 8, 394, 442, 8, "none", "url(#gold)", 5)
        + panels
        + knob
    )


def light():
    """Falls through the open door."""
    return (
        '<radialGradient id="day" cx="0.5" cy="0.5" r="0.7"><stop offset="0" stop-color="#c88aff"/><stop offset="0.45" '
        'stop-color="#7a34d0"/><stop offset="1" stop-color="#34107a"/></radialGradient>'
        + rounded(0, 0, 300, 229, 5, "url(#day)")
    )


def swipe():
    """Shows the way of the finger."""
    return "".join(
        f'<path d="M{x},8 L{x + 26},34 L{x},60" fill="none" stroke="#2a0a52" stroke-width="18" stroke-linecap="round"'
        f' stroke-linejoin="round"/><path d="M{x},8 L{x + 26},34 L{x},60" fill="none" stroke="#ffe27a"'
        f' stroke-width="10" stroke-linecap="round" stroke-linejoin="round" opacity="{light}"/>'
        for x, light in ((14, 0.45), (46, 0.7), (78, 1))
    )


def step():
    return shape("M4,11 H16 V3 L31,17 L16,31 V23 H4 Z", "url(#gold)", "#3a1500", 3)


def coins():
    return "".join(inside(coin(), x, y, 34, 34, 64, 64) for x, y in ((18, 40), (48, 42), (33, 20)))


_width, _height, _heap = heap(3)
BENEFITS = {
    "coins": coins,
    "spins": lambda: inside(bar(), 17, 17, 66, 66, 130, 130),
    "daily": lambda: inside(calendar(), 15, 20, 70, 58, 106, 88),
    "store": lambda: inside(gift(), 17, 18, 68, 60, 106, 92),
    "package": lambda: inside(_heap, 16, 28, 68, 68 * _height / _width, _width, _height),
}
PICTURES = {
    "loyalty_status/your_status.png": (180, 44, lambda: banner("YOUR STATUS", "green", "#07380a")),
    "loyalty_status/next_status.png": (180, 44, lambda: banner("NEXT STATUS", "red", "#4a0008")),
    "loyalty_status/tube.png": (400, 44, tube),
    "loyalty_status/tube_fill.png": (384, 28, tube_fill),
    "loyalty_status/door.png": (410, 458, door),
    "loyalty_status/light.png": (300, 229, light),
    "loyalty_status/swipe.png": (118, 68, swipe),
    "loyalty_status/step.png": (36, 34, step),
}
for _status in STATUSES:
    PICTURES[f"loyalty_status/card_{_status}.png"] = (160, 175, lambda status=_status: card(status))
    PICTURES[f"status_icons/stars/{STARS.get(_status) or STATUSES[_status][0]}.png"] = (
        150,
        150,
        lambda status=_status: plain_star(status),
    )
    PICTURES[f"loyalty_status/name_{_status}.png"] = (230, 54, lambda status=_status: name(status))
for _title, _words in (("new", "A new status!"), ("welcome", "Welcome to the club!")):
    for _metal, _status in (("bronze", 10), ("silver", 20)):
        PICTURES[f"loyalty_status/{_title}_{_metal}.png"] = (
            600,
            100,
            lambda words=_words, status=_status: heading(words, status),
        )
for _name, _draw in BENEFITS.items():
    PICTURES[f"loyalty_status/{_name}.png"] = (100, 100, lambda draw=_draw: benefit(symbol(draw())))

if __name__ == "__main__":
    sheet("loyalty", PICTURES, 1024)
