#!/usr/bin/env python3
"""Draws what the lobby has beside its games: more elements of the bar below them, the floating scroll bar's ground,
the tag of the VIP status and the frame around a game that something points at; the sheet lobby_features.png with its
property list."""
from draw import crown, rounded, shape, star, symbol, text
from draw_bars import gradients
from sheets import sheet


def card(x, turn, fill, body):
    return (
        f'<g transform="rotate({turn} {x + 17} 46)">{rounded(x, 18, 36, 52, 6, f"url(#{fill})", "#3a1500", 6)}'
        f'{rounded(x, 18, 36, 52, 6, "none", "url(#gold)", 3)}{body}</g>'
    )


def recent_games():
    """Two games, and a clock that runs back."""
    star_at = f'<path d="{star(31, 42, 12, 5.5)}" fill="url(#gold)" stroke="#5d2a04" stroke-width="1.5"/>'
    seven_at = text(68, 55, 30, "7", "url(#red)", "#fff6c0", 5)
    clock = (
        '<circle cx="76" cy="66" r="17" fill="#fffdf4" stroke="#3a1500" stroke-width="6"/>'
        '<circle cx="76" cy="66" r="17" fill="none" stroke="url(#gold)" stroke-width="3.5"/>'
        '<path d="M76,56 V67 L68,71" fill="none" stroke="#8f0010" stroke-width="3.6" stroke-linecap="round"/>'
    )
    return gradients(sky=("#8a7cff", "#3a1f9c"), rose=("#ffb84a", "#c01a5a")) + symbol(
        card(13, -10, "sky", star_at) + card(50, 8, "rose", seven_at) + clock
    )


def club():
    """The face of the place that turns to the player's status."""
    return symbol(f'<svg x="8" y="2" width="90" height="90" viewBox="0 0 130 130">{crown()}</svg>')


def pots(scale=1):
    def pot(x, y):
        return (
            shape(
                f"M{x - 15},{y - 8} Q{x - 20},{y + 18} {x},{y + 18} Q{x + 20},{y + 18} {x + 15},{y - 8} Z",
                "url(#dark)",
                "#12062c",
                2.5,
            )
            + f'<ellipse cx="{x}" cy="{y - 9}" rx="17" ry="6" fill="url(#gold)" stroke="#5d2a04" stroke-width="2.5"/>'
            + "".join(
                f'<circle cx="{x + dx}" cy="{y - 13 + dy}" r="5" fill="url(#yellowBall)" stroke="#8a4a00"'
                ' stroke-width="1.5"/>'
                for dx, dy in ((-7, 0), (7, 0), (0, -5))
            )
        )

    return symbol(pot(28, 56) + pot(78, 56) + pot(53, 40))


def bar_light():
    """A beam that runs along the bar."""
    return (
        '<linearGradient id="beam" x1="0" x2="1" y1="0" y2="0"><stop offset="0" stop-color="#fff"'
        ' stop-opacity="0"/><stop offset="0.6" stop-color="#fffbe0" stop-opacity="0.4"/><stop offset="1"'
        ' stop-color="#fff" stop-opacity="0"/></linearGradient><path d="M40,0 H130 L100,84 H10 Z" fill="url(#beam)"/>'
    )


def shade():
    """Darker towards the lower edge."""
    return (
        '<linearGradient id="shade" x1="0" x2="0" y1="0" y2="1"><stop offset="0" stop-color="#0a0222"'
        ' stop-opacity="0"/><stop offset="1" stop-color="#0a0222" stop-opacity="0.75"/></linearGradient>'
        '<rect width="32" height="64" fill="url(#shade)"/>'
    )


def meter(filled):
    return rounded(
        2, 2, 112, 18, 9, "url(#green)" if filled else "#12062c", "none" if filled else "url(#gold)", 0 if filled else 3
    ) + (rounded(8, 5, 100, 5, 2.5, "rgba(255,255,255,0.45)") if filled else "")


def arrow():
    return symbol(shape("M4,4 L18,14 L4,24 Z", "url(#gold)", "#5d2a04", 2.5))


def tag():
    """At the screen's left edge."""
    return (
        gradients(velvet=("#d02a4a", "#8a0a2a", "#4a0418"))
        + symbol(
            shape("M0,6 H92 Q112,6 112,26 V78 Q112,98 92,98 H0 Z", "url(#velvet)", "#2a0210", 8)
            + shape("M0,6 H92 Q112,6 112,26 V78 Q112,98 92,98 H0", "none", "url(#gold)", 4)
            + rounded(0, 12, 96, 14, 7, "rgba(255,255,255,0.2)")
            + rounded(-10, 62, 114, 28, 10, "#16020c")
        )
        + f'<svg x="30" y="8" width="44" height="44" viewBox="0 0 130 130">{crown()}</svg>'
    )


def frame():
    """To be stretched; a golden one with lamps."""
    lamps = "".join(
        f'<circle cx="{x}" cy="{y}" r="4.5" fill="url(#bulbOn)"/>'
        for x, y in ((20, 12), (60, 12), (100, 12), (20, 108), (60, 108), (100, 108), (12, 60), (108, 60))
    )
    return (
        rounded(12, 12, 96, 96, 22, "none", "#3a1500", 22)
        + rounded(12, 12, 96, 96, 22, "none", "url(#gold)", 16)
        + rounded(12, 12, 96, 96, 22, "none", "rgba(160,70,0,0.5)", 7)
        + lamps
    )


PICTURES = {
    "bottom_bar/recent_games.png": (106, 92, recent_games),
    "bottom_bar/club.png": (106, 92, club),
    "bottom_bar/mini_game.png": (106, 92, pots),
    "bottom_bar/light.png": (140, 84, bar_light),
    "lobby/scroll_bar/Shadow.png": (32, 64, shade),
    "bottom_bar/meter.png": (116, 22, lambda: meter(False)),
    "bottom_bar/meter_fill.png": (116, 22, lambda: meter(True)),
    "bottom_bar/arrow.png": (24, 30, arrow),
    "lobby/vip_tag.png": (118, 108, tag),
    "lobby/game_frame.png": (120, 120, frame),
}

if __name__ == "__main__":
    sheet("lobby_features", PICTURES, 512)
