#!/usr/bin/env python3
"""Draws the bar of a game's tournament: the sheet tournament.png with its property list."""
from draw import rounded, shape, star, symbol, text
from draw_bars import avatar
from draw_challenges import cup
from sheets import gradient, sheet


def panel():
    """Cut into nine parts."""
    return (
        gradient("night", "#6a34b4", "#2a1058")
        + rounded(2, 2, 56, 56, 14, "url(#night)", "url(#gold)", 4)
        + rounded(7, 7, 46, 46, 9, "none", "rgba(255,255,255,0.14)", 2)
    )


def row(top, bottom, rim):
    return (
        gradient("row", top, bottom)
        + rounded(2, 2, 128, 86, 12, "url(#row)", rim, 3)
        + rounded(7, 6, 118, 18, 8, "rgba(255,255,255,0.13)")
    )


def tab(opens):
    arrow = "M12,22 L24,35 L12,48 Z" if opens else "M22,22 L10,35 L22,48 Z"
    return (
        gradient("night", "#7a44c4", "#2a1058")
        + shape("M0,3 H22 Q33,3 33,14 V56 Q33,67 22,67 H0 Z", "url(#night)", "url(#gold)", 4)
        + shape(arrow, "url(#gold)", "#6b3300", 2)
    )


def prizes(pressed=False):
    lower = 2 if pressed else 0
    return (
        rounded(2, 5, 128, 31, 15, "#07380a")
        + f'<g transform="translate(0 {lower})">'
        + rounded(2, 2, 128, 31, 15, "url(#green)", "url(#gold)", 3)
        + (
            f'<svg x="10" y="4" width="28" height="26" viewBox="0 0 106 92">{cup("url(#gold)", "#6b3300", "url(#red)")}'
            "</svg>"
        )
        + text(80, 24, 17, "PRIZES", "#fff", "#0c4a0e", 4)
        + "</g>"
    )


def crack():
    return (
        '<path d="M6,44 L34,30 L52,50 L78,26 L96,48 L126,34 M52,50 L46,78 M78,26 L84,8" fill="none" stroke="#fff" '
        'stroke-width="4" stroke-linejoin="round" opacity="0.9"/>'
    )


def flag():
    """Of the country that all of the sample's players are from."""
    stripes = "".join(
        f'<rect x="2" y="{2 + 3 * i}" width="32" height="3" fill="{"#c8283c" if i % 2 == 0 else "#fff"}"/>'
        for i in range(7)
    )
    stars = "".join(
        f'<circle cx="{5 + 4 * x}" cy="{5 + 3.5 * y}" r="1" fill="#fff"/>' for x in range(4) for y in range(3)
    )
    return (
        stripes
        + '<rect x="2" y="2" width="17" height="12" fill="#26407c"/>'
        + stars
        + rounded(1.5, 1.5, 33, 22, 2, "none", "#2a1058", 2)
    )


PICTURES = {
    "CountryId_840.png": (36, 25, flag),
    "game_tournament_bar/panel.png": (60, 60, panel),
    "game_tournament_bar/row.png": (132, 90, lambda: row("#4a6ae8", "#1c2a8a", "#0a0a3a")),
    "game_tournament_bar/row_own.png": (132, 90, lambda: row("#ff9a3c", "#b02a12", "#ffe27a")),
    "game_tournament_bar/tab_open.png": (36, 70, lambda: tab(True)),
    "game_tournament_bar/tab_close.png": (36, 70, lambda: tab(False)),
    "game_tournament_bar/prizes.png": (132, 38, prizes),
    "game_tournament_bar/prizes_pressed.png": (132, 38, lambda: prizes(True)),
    "game_tournament_bar/crack.png": (132, 90, crack),
    "game_tournament_bar/star.png": (26, 26, lambda: symbol(shape(star(13, 13.5, 11, 5), "url(#gold)", "#6b3300", 2))),
    "game_tournament_bar/common/players_bar/cell/avatar/placeholder.png": (54, 54, avatar),
}


if __name__ == "__main__":
    sheet("tournament", PICTURES, 512)
