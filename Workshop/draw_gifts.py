#!/usr/bin/env python3
"""Draws what the popups of gifts show, on the sheet gifts.png with its property list."""
from draw import coin, rounded, symbol, text
from draw_bars import gift, long_button
from draw_purchases import reels, stack
from sheets import gradient, sheet


def tab(active):
    """The whole width of a tab's button."""
    top = ("#8a3ae0", "#5a22ac", "#3a1480") if active else ("#3a1a78", "#2c1260", "#1d0848")
    fill = gradient("open" if active else "shut", *top)
    line = "url(#gold)" if active else "#8a58d8"
    return (
        fill
        + (
            f'<path d="M6,66 V26 Q6,6 26,6 H304 Q324,6 324,26 V66 Z" fill="url(#{"open" if active else "shut"})" '
            f'stroke="{line}" stroke-width="5"/>'
        )
        + rounded(20, 13, 290, 16, 8, "rgba(255,255,255,0.16)")
    )


def card(body, pressed=False):
    """A kind of gift to choose."""
    drop = 5 if pressed else 0
    return (
        gradient("card", "#a24af0", "#5a22ac", "#31106c")
        + rounded(6, 14, 308, 260, 34, "#1a0638")
        + f'<g transform="translate(0 {drop})">'
        + rounded(6, 6, 308, 260, 34, "url(#card)", "url(#gold)", 7)
        + rounded(26, 16, 268, 70, 24, "rgba(255,255,255,0.14)")
        + '<ellipse cx="160" cy="130" rx="120" ry="92" fill="#ffe27a" opacity="0.18"/>'
        + body
        + "</g>"
    )


def large(draw, x, y, size):
    return f'<svg x="{x}" y="{y}" width="{size}" height="{size}" viewBox="-2 -2 100 100">{symbol(draw())}</svg>'


def ribboned(x, y, size):
    return f'<svg x="{x}" y="{y}" width="{size}" height="{size}" viewBox="10 4 86 86">{gift()}</svg>'


def coins_card(pressed=False):
    return card(large(stack, 70, 26, 170) + ribboned(196, 130, 84), pressed)


def spins_card(pressed=False):
    return card(large(reels, 70, 26, 170) + ribboned(196, 130, 84), pressed)


def small_button(width, fill, outline, pressed=False):
    return gradient("stoneGrey", "#c9c4d6", "#7d768f", "#4a445c") + long_button(width, 54, fill, outline, "", pressed)


def row():
    return (
        gradient("row", "#4a2296", "#2c1260")
        + rounded(2, 2, 76, 66, 16, "url(#row)", "#8a58d8", 3)
        + rounded(10, 7, 60, 12, 6, "rgba(255,255,255,0.12)")
    )


def scratched():
    """The card below the silver."""
    return (
        gradient("prize", "#fff3b0", "#ffd24a", "#f09a1c")
        + rounded(3, 3, 74, 64, 16, "url(#prize)", "#7a4303", 4)
        + rounded(10, 8, 60, 14, 7, "rgba(255,255,255,0.5)")
    )


def silver():
    return (
        gradient("silver", "#f6f7fb", "#b9bfce", "#8a91a6")
        + rounded(3, 3, 74, 64, 16, "url(#silver)", "#4a5064", 4)
        + rounded(10, 8, 60, 14, 7, "rgba(255,255,255,0.6)")
    )


def check_box(checked):
    mark = (
        '<path d="M13,26 L22,35 L38,14" fill="none" stroke="#07380a" stroke-width="10" stroke-linecap="round"/>'
        '<path d="M13,26 L22,35 L38,14" fill="none" stroke="#8dff5a" stroke-width="6" stroke-linecap="round"/>'
    )
    return (
        gradient("box", "#0c0420", "#34186a")
        + rounded(3, 3, 44, 44, 12, "url(#box)", "url(#gold)", 4)
        + (mark if checked else "")
    )


def title(words):
    return text(180, 36, 30, words, "#fff0be", "#5b0c14", 7)


FRIENDS = "friends_gifts_popup/tab1_send_gifts/"
PICTURES = {
    "gifts_popup/tab.png": (330, 68, lambda: tab(False)),
    "gifts_popup/tab_active.png": (330, 68, lambda: tab(True)),
    "gifts_popup/free_coins.png": (320, 280, coins_card),
    "gifts_popup/free_coins_pressed.png": (320, 280, lambda: coins_card(True)),
    "gifts_popup/free_spins.png": (320, 280, spins_card),
    "gifts_popup/free_spins_pressed.png": (320, 280, lambda: spins_card(True)),
    "gifts_popup/row.png": (80, 70, row),
    "gifts_popup/prize.png": (80, 70, scratched),
    "gifts_popup/silver.png": (80, 70, silver),
    "gifts_popup/coin.png": (48, 48, lambda: coin(48)),
    FRIENDS + "chech_box_high.png": (50, 50, lambda: check_box(True)),
    FRIENDS + "chech_box_norm.png": (50, 50, lambda: check_box(False)),
    FRIENDS + "txt/send_free_coins.png": (360, 50, lambda: title("Send free coins")),
    FRIENDS + "txt/send_free_spins.png": (360, 50, lambda: title("Send free spins")),
}
for _name, _width, _fill, _outline in (
    ("collect", 150, "green", "#07380a"),
    ("collect_and_send", 250, "blue", "#06246a"),
    ("unavailable", 250, "stoneGrey", "#22202c"),
):
    PICTURES[f"gifts_popup/{_name}.png"] = (
        _width,
        54,
        lambda width=_width, fill=_fill, outline=_outline: small_button(width, fill, outline),
    )
    PICTURES[f"gifts_popup/{_name}_pressed.png"] = (
        _width,
        54,
        lambda width=_width, fill=_fill, outline=_outline: small_button(width, fill, outline, True),
    )
del PICTURES["gifts_popup/unavailable_pressed.png"]


if __name__ == "__main__":
    sheet("gifts", PICTURES, 1024)
