#!/usr/bin/env python3
"""Draws what ends a tournament: the sheets tournament_ended.png and tournament_winner.png with their property lists."""
from draw import rounded, shape, small, star, symbol, text
from draw_challenges import trophy
from draw_offers import board, heap, rays, title_ribbon, twinkles
from sheets import gradient, sheet


def scaled(picture, x, y, width, height, own_width=106, own_height=92):
    return (
        f'<svg x="{x}" y="{y}" width="{width}" height="{height}" viewBox="0 0 {own_width} {own_height}">{picture}</svg>'
    )


def lit_board(name, x, y, width, height, light, dark, middle):
    """A board whose rays stay inside its rim."""
    return (
        f'<clipPath id="{name}"><rect x="{x}" y="{y}" width="{width}" height="{height}" rx="36"/></clipPath>'
        + board(x, y, width, height, light, dark)
        + f'<g clip-path="url(#{name})">{rays(*middle, 760, 20, "#ffe08a", 0.11)}</g>'
        + rounded(x, y, width, height, 36, "none", "url(#gold)", 8)
    )


def ended_background():
    width, height, coins = heap(4)
    piles = "".join(
        f'<g transform="translate({x} {628 - height * size}) scale({size})">{coins}</g>'
        for x, size in ((70, 1), (960 - 70 - width, 1), (250, 0.72), (710 - width * 0.72, 0.72), (410, 0.6))
    )
    return (
        lit_board("endedInside", 12, 12, 936, 616, "#7a34d0", "#1c0848", (480, 100))
        + piles
        + twinkles([(120, 120, 22), (840, 150, 26), (170, 300, 16), (800, 330, 18)])
    )


def play_on(pressed=False):
    """The words stand on its lower half."""
    return (
        rounded(4, 10, 432, 112, 34, "#07380a")
        + rounded(4, 4, 432, 112, 34, "url(#green)", "url(#gold)", 5)
        + rounded(22, 56, 396, 50, 20, "#04200a", "#0c6a12", 3)
        + "".join(f'<path d="{star(x, 33, 15, 7)}" fill="#fffbe0" opacity="0.95"/>' for x in (170, 220, 270))
    )


ENDED = {
    "trnt_background.png": (960, 640, ended_background),
    "trnt_cup.png": (180, 156, lambda: scaled(trophy(), 0, 0, 180, 156)),
    "trnt_greenbutton.png": (440, 126, play_on),
    "trnt_close.png": (56, 56, lambda: small("×")),
}


def window():
    return lit_board("winnerInside", 20, 70, 570, 550, "#2a6ae0", "#0a1450", (305, 290))


def header(words):
    return title_ribbon(5, 6, 1.5) + text(275, 72, 36, words, "#fff6c0", "#4a0008", 7)


def stars():
    return "".join(
        symbol(shape(star(x, y, size, size * 0.47), "url(#gold)", "#6b3300", 4))
        for x, y, size in ((50, 62, 30), (130, 44, 40), (210, 62, 30))
    )


def laurel():
    """A trophy between two twigs."""
    leaves = "".join(
        f'<g transform="{turn}">'
        + "".join(
            shape(f"M{x},{y} q-26,-6 -30,-28 q24,2 30,28 Z", "url(#green)", "#0b4d0c", 2)
            for x, y in ((72, 198), (54, 174), (42, 146), (38, 116), (42, 86))
        )
        + "</g>"
        for turn in ("", "translate(260 0) scale(-1 1)")
    )
    return symbol(leaves) + scaled(trophy(), 40, 20, 180, 156)


def line():
    return (
        gradient("fade", "rgba(255,216,74,0)", "#ffd84a", "rgba(255,216,74,0)").replace(
            'x1="0" y1="0" x2="0" y2="1"', 'x1="0" y1="0" x2="1" y2="0"'
        )
        + '<rect width="440" height="4" fill="url(#fade)"/>'
    )


def tick(ticked):
    mark = (
        '<path d="M13,27 L23,37 L39,14" fill="none" stroke="#5dff6a" stroke-width="8" stroke-linecap="round"'
        ' stroke-linejoin="round"/>'
    )
    return rounded(3, 3, 46, 46, 12, "#0c0420", "url(#gold)", 5) + (mark if ticked else "")


WINNER = {
    "trnt_winner_window.png": (610, 640, window),
    "trnt_winner_header_prizepool.png": (550, 130, lambda: header("WINNER'S PRIZE")),
    "trnt_winner_header_jackpot.png": (550, 130, lambda: header("JACKPOT WIN")),
    "trnt_winner_stars.png": (260, 96, stars),
    "trnt_winner_cup.png": (260, 210, laurel),
    "trnt_winner_line.png": (440, 4, line),
    "trnt_winner_share_off.png": (52, 52, lambda: tick(False)),
    "trnt_winner_share_on.png": (52, 52, lambda: tick(True)),
}

if __name__ == "__main__":
    sheet("tournament_ended", ENDED, 1024)
    sheet("tournament_winner", WINNER, 1024)
