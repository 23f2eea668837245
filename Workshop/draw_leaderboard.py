#!/usr/bin/env python3
"""Draws the leaderboards: the sheet leaderboard.png with its property list."""
from draw import coin, rounded, shape, star, symbol, text
from draw_tournament_popups import lit_board
from sheets import gradient, sheet

LIGHT, DARK = "#7a34d0", "#1c0848"


def background():
    return lit_board("boardInside", 10, 10, 904, 597, LIGHT, DARK, (462, 40))


def row(own):
    fill = ("#c02a6a", "#5c0a30") if own else ("#4a2296", "#2c1260")
    line = "url(#gold)" if own else "#8a58d8"
    name = "own" if own else "other"
    return (
        gradient(name, *fill)
        + rounded(3, 3, 794, 61, 18, f"url(#{name})", line, 4 if own else 3)
        + rounded(14, 8, 772, 14, 7, "rgba(255,255,255,0.12)")
    )


MEDALS = {
    1: ("#fff9c8", "#ffcf30", "#b46a00"),
    2: ("#ffffff", "#c2cbe0", "#5f6a86"),
    3: ("#ffe0c0", "#d68a4a", "#7a3c10"),
}


def rank(number):
    """The medals of the first three, and what lies below the numbers of the others."""
    if number not in MEDALS:
        fill = "url(#dark)" if number == 4 else "url(#red)"
        return f'<circle cx="27" cy="27" r="23" fill="{fill}" stroke="url(#gold)" stroke-width="3"/>'
    ribbon = "".join(
        shape(f"M{x},30 L{x - 5},52 L{x + 4},46 L{x + 11},52 L{x + 8},30 Z", "url(#red)", "#4a0008", 2)
        for x in (14, 32)
    )
    return (
        gradient(f"medal{number}", *MEDALS[number])
        + ribbon
        + f'<circle cx="27" cy="23" r="20" fill="url(#medal{number})" stroke="#3a1500" stroke-width="2.5"/>'
        + text(27, 32, 25, str(number), "#fffbe8", "#3a1500", 4)
    )


def timeboard(weekly):
    fields = (322, 476, 630, 784) if weekly else (368, 548, 702)
    return (
        gradient("strip", "#3a1a78", "#1d0848")
        + rounded(2, 2, 896, 32, 16, "url(#strip)", "url(#gold)", 3)
        + "".join(rounded(x - 38, 5, 76, 26, 8, "#0c0420", "#8a58d8", 2) for x in fields)
    )


def tab(chosen):
    fill = ("#ffe27a", "#f5a020", "#b96a08") if chosen else ("#5a2ab0", "#3a1480", "#240a58")
    name = "chosen" if chosen else "waiting"
    return (
        gradient(name, *fill)
        + rounded(4, 4, 232, 52, 22, f"url(#{name})", "#ffe27a" if chosen else "#8a58d8", 4)
        + rounded(18, 9, 204, 14, 7, "rgba(255,255,255,0.25)")
    )


def gift(pressed=False):
    drop = 3 if pressed else 0
    return (
        rounded(3, 7, 144, 42, 18, "#07380a")
        + f'<g transform="translate(0 {drop})">'
        + rounded(3, 3, 144, 40, 18, "url(#green)", "url(#gold)", 3)
        + f'<svg x="10" y="7" width="30" height="30" viewBox="0 0 64 64">{coin()}</svg></g>'
    )


PICTURES = {
    "lb_background.png": (924, 617, background),
    "lb_cell_bg.png": (800, 67, lambda: row(False)),
    "lb_cell_my_bg.png": (800, 67, lambda: row(True)),
    "lb_timeboard_daily.png": (900, 36, lambda: timeboard(False)),
    "lb_timeboard_weekly.png": (900, 36, lambda: timeboard(True)),
    "lb_tab.png": (240, 60, lambda: tab(False)),
    "lb_tab_chosen.png": (240, 60, lambda: tab(True)),
    "lb_gift.png": (150, 52, gift),
    "lb_gift_pressed.png": (150, 52, lambda: gift(True)),
    "lb_level.png": (40, 40, lambda: symbol(shape(star(20, 19, 17, 10), "url(#blue)", "#083070", 2))),
}
for _number in range(1, 6):
    PICTURES[f"lb_rank{_number}.png"] = (54, 54, lambda number=_number: rank(number))

if __name__ == "__main__":
    sheet("leaderboard", PICTURES, 1024)
