#!/usr/bin/env python3
"""Draws what tells a new player about his VIP status: the sheet vip.png with its property list."""
from draw import coin, crown, headline, rounded, seven, shape, star, symbol, text
from draw_bars import gift
from draw_hud import chest
from draw_lobby import lock
from draw_offers import clock, gift_box, heap
from sheets import gradient, sheet


def inside(body, x, y, width, height, own_width, own_height):
    return f'<svg x="{x}" y="{y}" width="{width}" height="{height}" viewBox="0 0 {own_width} {own_height}">{body}</svg>'


def panel():
    """To be stretched: the corners keep their size."""
    return (
        gradient("wine", "#b0123a", "#5c0a30", "#2a0420")
        + rounded(6, 6, 148, 148, 34, "url(#wine)", "#2a0c00", 12)
        + rounded(6, 6, 148, 148, 34, "none", "url(#gold)", 8)
        + rounded(16, 16, 128, 128, 26, "none", "rgba(255,224,140,0.45)", 2)
    )


def badge():
    wings = "".join(
        f'<g transform="{turn}">'
        + "".join(
            shape(f"M92,{y} Q40,{y - 26} 8,{y - 8 + i * 6} Q40,{y + 22} 92,{y + 18} Z", "url(#gold)", "#6b3300", 3)
            for i, y in enumerate((92, 110, 128))
        )
        + "</g>"
        for turn in ("", "translate(260 0) scale(-1 1)")
    )
    return (
        symbol(wings)
        + inside(crown(), 75, 0, 110, 110, 130, 130)
        + symbol(
            rounded(62, 92, 136, 66, 16, "url(#red)", "#4a0008", 6)
            + rounded(62, 92, 136, 66, 16, "none", "url(#gold)", 4)
        )
        + text(130, 143, 50, "VIP", "#fffbe0", "#4a0008", 7)
    )


def good_news():
    return headline(240, 66, 62, "Good news!", "#3a0610", 16, "#8f0010", 5)


def your_bonus():
    return headline(240, 54, 48, "Your welcome bonus", "#3a0610", 14, "#8f0010", 4)


def field():
    """Sinks in; to be stretched."""
    return gradient("pit", "#14021a", "#3a0a34") + rounded(3, 3, 64, 64, 20, "url(#pit)", "url(#gold)", 5)


def benefit(body):
    """A round field with a picture."""
    return (
        '<circle cx="50" cy="50" r="45" fill="url(#dark)" stroke="#2a0c00" stroke-width="9"/>'
        '<circle cx="50" cy="50" r="45" fill="none" stroke="url(#gold)" stroke-width="5"/>'
    ) + body


def faster():
    return benefit(
        symbol(shape(star(50, 56, 28, 13), "url(#gold)", "#6b3300", 3))
        + shape("M50,12 L66,30 H56 V40 H44 V30 H34 Z", "url(#green)", "#0b4d0c", 3)
    )


def spins():
    return benefit(inside(seven(), 20, 12, 60, 60, 130, 130) + text(50, 86, 22, "50", "#fffbe0", "#3a0610", 6))


def light():
    """Behind a benefit while it lights up."""
    return '<circle cx="80" cy="80" r="80" fill="url(#glow)"/>' * 2


def arrow():
    return symbol(
        shape("M6,26 H54 V6 L96,42 L54,78 V58 H6 Z", "url(#green)", "#07380a", 6)
        + '<path d="M12,32 H60 V18 L84,40" fill="none" stroke="#fff" stroke-width="4" opacity="0.6"/>'
    )


def curtain():
    """Its left half, in folds."""
    folds = "".join(f'<rect x="{x}" y="0" width="32" height="320" fill="url(#fold)"/>' for x in range(0, 288, 32))
    return (
        '<linearGradient id="fold"><stop offset="0" stop-color="#4a0018"/><stop offset="0.5" stop-color="#c8143a"/>'
        f'<stop offset="1" stop-color="#3a0012"/></linearGradient>{folds}'
        '<rect x="0" y="306" width="288" height="14" fill="url(#gold)"/>'
        + "".join(
            f'<path d="M{x},304 q9,-16 18,0" fill="none" stroke="url(#gold)" stroke-width="3"/>'
            for x in range(0, 288, 18)
        )
    )


def tip():
    return rounded(3, 3, 54, 54, 14, "#fffbe8", "#b96a08", 4)


def close(pressed=False):
    drop = 2 if pressed else 0
    return (
        rounded(3, 5, 58, 54, 27, "#2a0210")
        + f'<g transform="translate(0 {drop})">'
        + rounded(3, 3, 58, 52, 26, "url(#red)", "url(#gold)", 4)
        + '<path d="M22,19 L42,39 M42,19 L22,39" stroke="#fff" stroke-width="7" stroke-linecap="round"/></g>'
    )


_heap = heap(4)
PICTURES = {
    "vip/panel.png": (160, 160, panel),
    "vip/badge.png": (260, 166, badge),
    "vip/good_news.png": (480, 90, good_news),
    "vip/your_bonus.png": (480, 80, your_bonus),
    "vip/field.png": (70, 70, field),
    "vip/arrow.png": (102, 86, arrow),
    "vip/clock.png": (140, 140, lambda: inside(clock()[2], 0, 0, 140, 140, 190, 190)),
    "vip/present.png": (150, 127, lambda: inside(gift_box()[2], 0, 0, 150, 127, 320, 270)),
    "vip/coins.png": (_heap[0], _heap[1], lambda: _heap[2]),
    "vip/light.png": (160, 160, light),
    "vip/faster.png": (100, 100, faster),
    "vip/machines.png": (100, 100, lambda: benefit(inside(lock(), 21, 20, 60, 60, 54, 54))),
    "vip/treasure.png": (100, 100, lambda: benefit(inside(chest(True), 16, 24, 68, 52, 220, 168))),
    "vip/special.png": (100, 100, lambda: benefit(inside(gift(), 17, 18, 68, 60, 106, 92))),
    "vip/extra.png": (
        100,
        100,
        lambda: benefit("".join(inside(coin(), x, y, 34, 34, 64, 64) for x, y in ((18, 40), (48, 42), (33, 20)))),
    ),
    "vip/spins.png": (100, 100, spins),
    "vip/curtain.png": (288, 320, curtain),
    "vip/tip.png": (60, 60, tip),
    "vip/close.png": (64, 62, close),
    "vip/close_pressed.png": (64, 62, lambda: close(True)),
}

if __name__ == "__main__":
    sheet("vip", PICTURES, 1024)
