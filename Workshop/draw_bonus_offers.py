#!/usr/bin/env python3
"""Draws the banknotes of the bonus game that several machines share, on the sheet bonus_offers.png with its property
list, and their vault, bonus_offers_vault.png. Then pngquant makes the pictures small."""
import math

from draw import button, rounded, text
from sheets import gradients, render, sheet, shrink

STEEL = "#f0f6ff", "#a8b8cc", "#5c6c84"
GREEN, GOLD = ("#d8f5c0", "#8cc878", "#3c7a3c", "#12401c"), ("#fffbd8", "#ffdc5a", "#c2780a", "#5d2a04")


def banknote(light, middle, dark, edge):
    """132 × 66; its value is written on it."""
    name = f"paper{edge[1:]}"
    corners = "".join(
        f'<circle cx="{x}" cy="{y}" r="6.5" fill="{middle}" stroke="{dark}" stroke-width="2"/>'
        for x in (17, 115)
        for y in (15, 49)
    )
    waves = "".join(
        f'<path d="M10,{y} q14,-9 28,0 t28,0 t28,0 t28,0" fill="none" stroke="{dark}" stroke-width="1.3"'
        ' opacity="0.35"/>'
        for y in (20, 32, 44)
    )
    return (
        gradients(**{name: (light, middle)})
        + rounded(2, 4, 128, 60, 7, edge)
        + rounded(2, 2, 128, 59, 7, f"url(#{name})", edge, 3)
        + rounded(8, 7, 116, 49, 5, "none", dark, 1.8)
        + waves
        + corners
        + f'<ellipse cx="66" cy="32" rx="36" ry="23" fill="{light}" stroke="{dark}" stroke-width="2.5"/>'
    )


def lit():
    """Of gold, in its own light; 160 × 94."""
    return (
        '<filter id="shimmer" x="-20%" y="-30%" width="140%" height="160%"><feGaussianBlur stdDeviation="6"/></filter>'
        + rounded(14, 14, 132, 66, 10, "#fff08a").replace("/>", ' filter="url(#shimmer)"/>')
        + f'<g transform="translate(14 14)">{banknote(*GOLD)}</g>'
    )


def panel():
    """The display; 700 × 96."""
    rows = "".join(f'<path d="M18,{y} H682" stroke="#fff" stroke-width="1" opacity="0.05"/>' for y in range(20, 82, 5))
    lamps = "".join(
        f'<circle cx="{x}" cy="{y}" r="4" fill="url(#bulbOn)"/>' for x in range(24, 690, 36) for y in (9, 87)
    )
    return (
        gradients(glass=("#12081f", "#2a1248", "#12081f"))
        + rounded(3, 3, 694, 90, 20, "url(#gold)", "#5d2a04", 4)
        + rounded(15, 15, 670, 66, 10, "url(#glass)", "#5d2a04", 3)
        + rows
        + lamps
    )


def choice(words, fill, edge, pressed=False):
    """240 × 88."""
    return button(240, 88, fill, edge, text(120, 53, 34, words, "#fff", edge, 7), pressed)


def boxes(x, y, columns, rows):
    """Small doors with numbers, as banks let them."""
    return "".join(
        f'{rounded(x + 62 * i, y + 50 * j, 58, 46, 5, "url(#door)", "#2a3444", 2.5)}<circle cx="{x + 62 * i + 42}"'
        f' cy="{y + 50 * j + 23}" r="6" fill="url(#gold)" stroke="#5d2a04" stroke-width="2"/>'
        f'<path d="M{x + 62 * i + 9},{y + 50 * j + 14} h18" stroke="#ffe27a" stroke-width="5" opacity="0.7"/>'
        for i in range(columns)
        for j in range(rows)
    )


def wheel():
    """Turns the bolts of the safe; 220 × 220."""
    spokes = "".join(
        f'<g transform="rotate({i * 60} 110 110)"><rect x="102" y="16" width="16" height="84" rx="8" fill="url(#steel)"'
        ' stroke="#1c2430" stroke-width="3"/><circle cx="110" cy="17" r="13" fill="url(#gold)" stroke="#5d2a04"'
        ' stroke-width="3"/></g>'
        for i in range(6)
    )
    return (
        gradients(steel=STEEL)
        + '<circle cx="110" cy="110" r="66" fill="none" stroke="#1c2430" stroke-width="18"/><circle cx="110" cy="110"'
        ' r="66" fill="none" stroke="url(#steel)" stroke-width="12"/>'
        + spokes
        + '<circle cx="110" cy="110" r="26" fill="url(#gold)" stroke="#5d2a04" stroke-width="4"/>'
    )


def door():
    """The left half of the safe's; 376 × 330."""
    bolts = "".join(
        f'<circle cx="{x}" cy="{y}" r="8" fill="url(#steel)" stroke="#1c2430" stroke-width="3"/>'
        for x, y in ((30, 30), (30, 165), (30, 300), (190, 30), (190, 300), (345, 30), (345, 300))
    )
    return (
        gradients(steel=STEEL, plate=("#c2d0e4", "#8496b0", "#5c6c84"))
        + rounded(2, 2, 390, 326, 12, "url(#plate)", "#1c2430", 5)
        + rounded(54, 54, 400, 222, 14, "none", "#1c2430", 4)
        + rounded(50, 50, 400, 222, 14, "none", "#e6f0ff", 3)
        + bolts
        + '<path d="M373,0 V330" stroke="#1c2430" stroke-width="5"/>'
    )


def vault():
    """Boxes of steel around an open safe, and the wheel of its door."""
    bolts = "".join(
        f'<circle cx="{160 * math.cos(a):.0f}" cy="{160 * math.sin(a):.0f}" r="9" fill="url(#steel)" stroke="#1c2430"'
        ' stroke-width="3"/>'
        for a in (math.tau * i / 12 for i in range(12))
    )
    return (
        gradients(
            steel=STEEL,
            door=("#a8bad0", "#75879e"),
            wall=("#3c4a60", "#5c6e88", "#2c3648"),
            inside=("#1c1030", "#3c1c5c", "#1c1030"),
        )
        + '<rect width="1136" height="640" fill="url(#wall)"/>'
        + boxes(20, 20, 18, 12)
        + '<g transform="translate(1010 330)"><circle r="186" fill="url(#steel)" stroke="#1c2430" stroke-width="6"/>'
        f'<circle r="136" fill="#75879e" stroke="#1c2430" stroke-width="5"/>{bolts}'
        f'<g transform="scale(1.15) translate(-110 -110)">{wheel()}</g></g>'
        + rounded(252, 190, 632, 296, 26, "url(#steel)", "#1c2430", 6)
        + rounded(270, 208, 596, 260, 14, "url(#inside)", "#1c2430", 5)
        + '<radialGradient id="gloom" cx="0.5" cy="0.5" r="0.7"><stop offset="0.5" stop-color="#0c0618"'
        ' stop-opacity="0"/><stop offset="1" stop-color="#0c0618" stop-opacity="0.75"/></radialGradient>'
        '<rect width="1136" height="640" fill="url(#gloom)"/>'
    )


PICTURES = {
    "bonus_offers/note.png": (132, 66, lambda: banknote(*GREEN)),
    "bonus_offers/note_lit.png": (160, 94, lit),
    "bonus_offers/display.png": (700, 96, panel),
    "bonus_offers/door.png": (376, 330, door),
    "bonus_offers/wheel.png": (220, 220, wheel),
}
for _name, _words, _fill, _edge in (
    ("take", "TAKE IT", "url(#green)", "#07380a"),
    ("again", "TRY AGAIN", "url(#red)", "#4a0008"),
):
    PICTURES |= {
        f"bonus_offers/{_name}.png": (240, 88, lambda words=_words, fill=_fill, edge=_edge: choice(words, fill, edge)),
        f"bonus_offers/{_name}_pressed.png": (
            240,
            88,
            lambda words=_words, fill=_fill, edge=_edge: choice(words, fill, edge, True),
        ),
        f"bonus_offers/{_name}_disabled.png": (
            240,
            88,
            lambda words=_words: f'<g opacity="0.75">{choice(words, "url(#dark)", "#1c0c34")}</g>',
        ),
    }


if __name__ == "__main__":
    sheet("bonus_offers", PICTURES, 1000)
    render(1136, 640, vault(), "bonus_offers_vault.png")
    shrink("bonus_offers.png", "bonus_offers_vault.png")
