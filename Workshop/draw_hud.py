#!/usr/bin/env python3
"""Draws what lies over a running game: the shared control bar, the meter of the bets, the countdown of a sale and
the hidden treasure. The sheets are control_bar.png, suggested_bar.png, sale_countdown.png and treasure.png with
their property lists."""
import math

from draw import ball, coin, rounded, shape, spark, star, symbol, text
from draw_bars import gradients
from sheets import sheet

VIOLET = gradients(
    bar=("#8b4fe0", "#43178c", "#1d0748"),
    go=("#d6ff8a", "#4cc22a", "#0a6412"),
    halt=("#ffa08c", "#e8252f", "#7d000f"),
    dull=("#a7a3b5", "#6b6778", "#3c3946"),
    flame=("#ffe27a", "#ff8a1e", "#b3210a"),
)


def strip():
    """A slice of the bar, to be stretched."""
    return VIOLET + (
        '<rect width="32" height="104" fill="url(#bar)"/><rect width="32" height="6" fill="url(#gold)"/>'
        '<rect y="7" width="32" height="4" fill="rgba(255,255,255,0.3)"/>'
    )


def button(face, pressed=False):
    """Large, for the thumb: its title lies over it."""
    drop = 4 if pressed else 0
    return (
        VIOLET
        + rounded(3, 10, 194, 84, 42, "#1a0636")
        + f'<g transform="translate(0 {drop})">'
        + rounded(4, 4, 192, 82, 41, f"url(#{face})", "url(#gold)", 6)
        + rounded(22, 11, 156, 28, 14, "url(#shine)")
        + "</g>"
    )


def booster(width, height):
    """The win field while wins are multiplied."""
    return (
        VIOLET
        + rounded(2, 2, width - 4, height - 4, 22, "#3a0a14", "url(#flame)", 5)
        + rounded(12, height - 14, width - 24, 5, 2.5, "rgba(255,255,255,0.14)")
    )


def gleam(width, height):
    """Runs over a button."""
    return (
        '<linearGradient id="gleam"><stop offset="0" stop-color="#fff" stop-opacity="0"/><stop offset="0.5" '
        'stop-color="#fff" stop-opacity="0.75"/><stop offset="1" stop-color="#fff" stop-opacity="0"/></linearGradient>'
        f'<path d="M{width * 0.4},0 H{width} L{width * 0.6},{height} H0 Z" fill="url(#gleam)"/>'
    )


CONTROL_BAR = {
    "control_bar/violet/background.png": (32, 104, strip),
    "control_bar/violet/spin/normal.png": (200, 96, lambda: button("go")),
    "control_bar/violet/spin/selected.png": (200, 96, lambda: button("go", True)),
    "control_bar/violet/spin/disabled.png": (200, 96, lambda: button("dull")),
    "control_bar/violet/stop.png": (200, 96, lambda: button("halt")),
    "control_bar/violet/stop_pressed.png": (200, 96, lambda: button("halt", True)),
    "control_bar/violet/stop_disabled.png": (200, 96, lambda: button("dull")),
    "control_bar/violet/booster.png": (230, 60, lambda: booster(230, 60)),
    "control_bar/violet/gleam.png": (70, 76, lambda: gleam(70, 76)),
}


# ---- The meter of the bets


def fade():
    return (
        '<linearGradient id="dusk" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#07021a" stop-opacity="0"/>'
        '<stop offset="1" stop-color="#07021a"/></linearGradient><rect width="32" height="220" fill="url(#dusk)"/>'
    )


def panel():
    return (
        VIOLET + rounded(3, 3, 194, 100, 22, "url(#bar)", "url(#gold)", 5) + rounded(14, 9, 172, 20, 10, "url(#shine)")
    )


def groove():
    return rounded(2, 2, 116, 36, 18, "#12052c", "url(#gold)", 4)


def meter(width, height):
    stripes = "".join(
        f'<path d="M{x},{height} L{x + 12},0 H{x + 22} L{x + 10},{height} Z" fill="#fff" opacity="0.25"/>'
        for x in range(-20, width, 28)
    )
    return gradients(tube=("#fff6a0", "#ffc21e", "#d06a00")) + rounded(0, 0, width, height, 0, "url(#tube)") + stripes


def mark():
    return shape("M4,4 H20 L12,14 Z", "url(#gold)", "#5d2a04", 2) + rounded(10, 12, 4, 40, 2, "url(#gold)")


def turning(frame, frames=29, size=72):
    """A coin that turns around once."""
    width = math.cos(math.tau * frame / frames)
    half = size / 2
    edge = max(abs(width), 0.12)
    face = coin(size) if width > 0 else coin(size).replace("url(#darkGold)", "url(#gold)")
    return (
        f'<ellipse cx="{half + 3 * math.sin(math.tau * frame / frames):.1f}" cy="{half}" rx="{(half - 2) * edge:.1f}" '
        f'ry="{half - 2}" fill="#8a4a04"/>'
        f'<g transform="translate({half} 0) scale({edge:.3f} 1) translate({-half} 0)">{face}</g>'
    )


SUGGESTED_BAR = {
    "suggested_bar/shade.png": (32, 220, fade),
    "suggested_bar/panel.png": (200, 106, panel),
    "suggested_bar/groove.png": (120, 40, groove),
    "suggested_bar/meter.png": (600, 32, lambda: meter(600, 32)),
    "suggested_bar/meter_shape.png": (600, 32, lambda: rounded(0, 0, 600, 32, 16, "#fff")),
    "suggested_bar/mark.png": (24, 56, mark),
    "suggested_bar/coin.png": (72, 72, lambda: coin(72)),
    "suggested_bar/big_coin.png": (200, 200, lambda: coin(200)),
    "suggested_bar/spark.png": (48, 48, spark),
}
for _frame in range(29):
    SUGGESTED_BAR[f"animations/suggested_bar_anim/coins/coin00{_frame + 1:02d}.png"] = (
        72,
        72,
        lambda frame=_frame: turning(frame),
    )


# ---- The countdown of a sale


def sectors(seconds, size=92):
    """A ring of sixty lamps, of which so many are lit."""
    half, ring = size / 2, ""
    for second in range(60):
        angle = math.tau * (second + 0.5) / 60
        x, y = math.sin(angle), -math.cos(angle)
        lit = second < seconds
        ring += (
            f'<path d="M{half + x * 38:.1f},{half + y * 38:.1f} L{half + x * 45:.1f},{half + y * 45:.1f}" '
            f'stroke="{"#ffe27a" if lit else "#5a3a86"}" stroke-width="{3.6 if lit else 2.6}"/>'
        )
    return ring


SALE_COUNTDOWN = {
    "sale_countdown/back.png": (
        100,
        100,
        lambda: '<circle cx="50" cy="50" r="48" fill="#1d0b3f" stroke="url(#gold)" stroke-width="3"/>',
    ),
    "sale_countdown/colored.png": (
        76,
        76,
        lambda: '<circle cx="38" cy="38" r="33" fill="none" stroke="#fff" stroke-width="5"/>',
    ),
    "sale_countdown/inner.png": (76, 76, lambda: '<circle cx="38" cy="38" r="30" fill="#ff3a2e"/>'),
    "sale_countdown/ribbon.png": (
        110,
        34,
        lambda: shape("M4,4 H106 L98,17 L106,30 H4 L12,17 Z", "url(#red)", "url(#gold)", 3)
        + text(55, 24, 18, "SALE", "#fff", "#5a0010", 4),
    ),
}
for _seconds in range(61):
    SALE_COUNTDOWN[f"sale_countdown/sectors/{_seconds:02d}.png"] = (92, 92, lambda seconds=_seconds: sectors(seconds))


# ---- The hidden treasure, and what announces events


def chest(is_open):
    wood = gradients(wood=("#c97b2e", "#8a4414", "#4d1f06"))
    lid = "M18,66 Q20,8 110,8 Q200,8 202,66 Z" if is_open else "M14,86 Q16,34 110,34 Q204,34 206,86 Z"
    inside = (
        '<ellipse cx="110" cy="78" rx="86" ry="26" fill="#ffb21e"/>'
        + "".join(
            f'<svg x="{x}" y="{y}" width="52" height="52" viewBox="0 0 64 64">{coin()}</svg>'
            for x, y in ((24, 50), (62, 38), (104, 40), (142, 52), (44, 62), (84, 58), (124, 64))
        )
        if is_open
        else ""
    )
    bands = "".join(rounded(x, 84, 18, 78, 3, "url(#gold)", "#5d2a04", 2) for x in (34, 168))
    return wood + symbol(
        shape(lid, "url(#wood)", "url(#gold)", 7)
        + inside
        + shape("M12,84 H208 L200,164 H20 Z", "url(#wood)", "url(#gold)", 7)
        + bands
        + rounded(92, 76, 36, 40, 8, "url(#gold)", "#5d2a04", 3)
        + ball(110, 94, 6, "bulbOff", "#5d2a04")
    )


def ray():
    """Wide above, and gone there."""
    return (
        '<linearGradient id="beam" x1="0" y1="1" x2="0" y2="0"><stop offset="0" stop-color="#fff" stop-opacity="0.85"/>'
        '<stop offset="1" stop-color="#fff" stop-opacity="0"/></linearGradient>'
        '<path d="M30,256 L0,0 H60 Z" fill="url(#beam)"/>'
    )


TREASURE = {
    "treasure/closed.png": (220, 176, lambda: chest(False)),
    "treasure/open.png": (220, 176, lambda: chest(True)),
    "top_bar/_old_res/general_white_triangle.png": (60, 256, ray),
    "top_bar/white_star.png": (64, 64, lambda: f'<path d="{star(32, 32, 31, 6, 4)}" fill="#fff"/>'),
    "top_bar/balance_fill.png": (
        316,
        50,
        lambda: gradients(plain=("#8f8f8f", "#c9c9c9", "#ffffff")) + rounded(3, 3, 310, 44, 22, "url(#plain)"),
    ),
    "top_bar/balance_rim.png": (
        316,
        50,
        lambda: rounded(2, 2, 312, 46, 23, "none", "url(#gold)", 4)
        + rounded(10, 38, 296, 4, 2, "rgba(255,255,255,0.14)"),
    ),
    "free_coins/icon.png": (
        120,
        120,
        lambda: f'<svg width="120" height="120" viewBox="0 0 64 64">{coin()}</svg>'
        + ball(92, 92, 24, "greenBall", "#0a5c10")
        + shape("M85,80 L104,92 L85,104 Z", "#fff", "none", 0),
    ),
}


if __name__ == "__main__":
    sheet("control_bar", CONTROL_BAR, 512)
    sheet("suggested_bar", SUGGESTED_BAR, 1024)
    sheet("sale_countdown", SALE_COUNTDOWN, 1024)
    sheet("treasure", TREASURE, 1024)
