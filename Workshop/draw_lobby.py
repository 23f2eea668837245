#!/usr/bin/env python3
"""Draws the lobby: its hall (lobby_background.png), what lies over the games' icons (lobby.png) and the light that
runs over them (lobby_glow.png), each with a property list; and the icons of the games that draw_games.py doesn't
draw."""
import math

import draw
from draw import at, ball, rounded, shape, star, symbol, text
from draw_bars import person
from motifs import animals, emblems, on_circle, treasures
from sheets import alone, gradients, render, sheet, shrink

LOBSTER = "Lobster Two"
UPRIGHT, FLAT = (199, 365), (300, 180)


def title(x, y, size, words, color="url(#gold)", edge="#2a0420"):
    lines = words.split("\n")
    return "".join(
        text(x, y + (i - (len(lines) - 1) / 2) * size * 0.92, size, line, edge, edge, size * 0.3, LOBSTER)
        + text(x, y + (i - (len(lines) - 1) / 2) * size * 0.92, size, line, color, edge, size * 0.12, LOBSTER)
        for i, line in enumerate(lines)
    )


# ---- The icons


def in_two_lines(words):
    """As even as they can be: a third line would lie under what the lobby writes over an icon."""
    words = words.split(" ")
    ways = [(" ".join(words[:i]), " ".join(words[i:])) for i in reversed(range(1, len(words)))]
    return "\n".join(min(ways, key=lambda lines: max(map(len, lines)), default=words))


def icon(size, name, motif, *colors):
    """A lit sign in a golden frame. What the lobby writes over an icon covers its lower quarter."""
    width, height = size
    upright = height > width
    middle = (width / 2, 128) if upright else (74, 68)
    beams = "".join(
        f"M{middle[0]},{middle[1]} L{on_circle(middle[0], middle[1], 420, a, 0)} "
        f"L{on_circle(middle[0], middle[1], 420, a + 0.2, 0)} Z "
        for a in (math.tau * i / 16 for i in range(16))
    )
    lamps = "".join(
        f'<circle cx="{x:.0f}" cy="{height - 13}" r="3.2" fill="url(#bulbOn)"/>'
        for x in (18 + i * (width - 36) / (10 if upright else 15) for i in range(11 if upright else 16))
    )
    body = (
        gradients(field=colors)
        + f'<clipPath id="inside"><rect x="5" y="5" width="{width - 10}" height="{height - 10}" rx="15"/></clipPath>'
        f'<g clip-path="url(#inside)"><rect width="{width}" height="{height}" fill="url(#field)"/><path d="{beams}"'
        f' fill="#fff" opacity="0.10"/><circle cx="{middle[0]}" cy="{middle[1]}" r="{110 if upright else 90}"'
        ' fill="url(#glow)" opacity="0.55"/>'
        f'<path d="M0,{height - 62} Q{width / 2},{height - 84} {width},{height - 62} V{height} H0 Z" fill="#0c0220"'
        f' opacity="0.45"/>{lamps}</g>'
    )
    fit = min(1, max((9 if upright else 7.8) / max(map(len, name.split("\n"))), 0.76))
    if upright:
        body += at(middle[0], middle[1], 1.25, motif()) + title(width / 2, 252, 41 * fit, name)
    else:
        body += at(middle[0], middle[1], 0.88, motif()) + title(206, 82, (38 if "\n" in name else 42) * fit, name)
    return alone(
        body
        + rounded(4, 4, width - 8, height - 8, 17, "none", "#4a2003", 8)
        + rounded(4, 4, width - 8, height - 8, 17, "none", "url(#gold)", 5)
        + rounded(10, 9, width - 20, height * 0.16, 12, "url(#shine)", opacity=0.16)
    )


def draw_icons(zone, *look):
    """Rows of games show flat icons alone, recent games upright ones. Each is a file: the game's pack may come later,
    and no other game draws it anew."""
    files = {f"GameIcons/{zone}_{ending}.png": size for ending, size in (("vertical", UPRIGHT), ("horizontal", FLAT))}
    for file, size in files.items():
        render(*size, icon(size, *look), file)
    shrink(*files)


COMING_SOON = {
    f"comingsoon_{_ending}.png": (
        *_size,
        lambda size=_size: icon(size, "Coming\nSoon", emblems.question, "#7a6aa8", "#3d2f6b", "#150c2e"),
    )
    for _ending, _size in (("vertical", UPRIGHT), ("horizontal", FLAT))
}
GAMES = {
    "zavevir": ("Buffalo\nRun", animals.buffalo, "#ffcf6a", "#e07a2a", "#6b2404"),
}


# ---- What stands over them


def ribbon(words, *colors):
    """Around the icon's upper left corner."""
    return (
        gradients(band=colors)
        + '<path d="M4,112 L14,120 V104 Z M112,4 L120,14 H104 Z" fill="#1a0602"/><g filter="url(#shadow)">'
        '<path d="M4,112 L4,74 L74,4 L112,4 Z" fill="url(#band)" stroke="url(#gold)" stroke-width="3.5"'
        ' stroke-linejoin="round"/></g><g transform="rotate(-45 48 48)">'
        f'{text(48, 49.5, 19 if len(words) < 6 else 15, words, "#fff", "#3d0210", 4)}</g>'
    )


def lock():
    return (
        '<g filter="url(#shadow)"><circle cx="27" cy="26" r="23" fill="url(#dark)" stroke="url(#gold)"'
        ' stroke-width="4"/><path d="M19,25 V19 Q19,10 27,10 Q35,10 35,19 V25" fill="none" stroke="#ffe27a"'
        ' stroke-width="4.5"/>'
        + rounded(15, 23, 24, 18, 4, "url(#gold)", "#5d2a04", 2)
        + '<circle cx="27" cy="30" r="3" fill="#3a1c00"/><path d="M27,31 V37" stroke="#3a1c00" stroke-width="3"/></g>'
    )


def level():
    return rounded(2, 2, 246, 40, 20, "url(#panel)", "url(#gold)", 4)


def download():
    return (
        '<circle cx="21" cy="21" r="18" fill="url(#green)" stroke="url(#gold)" stroke-width="3"/>'
        '<path d="M21,9 V26 M13,19 L21,28 L29,19" fill="none" stroke="#fff" stroke-width="5" stroke-linecap="round" '
        'stroke-linejoin="round"/>'
    )


def premium():
    return ball(21, 21, 18, "purpleBall", "#ffe27a") + shape(star(21, 22, 13, 6), "url(#gold)", "#6b3300", 2)


def premium_overlay():
    return (
        gradients(veil=("rgba(90,20,140,0)", "rgba(60,10,110,0.85)", "rgba(30,4,60,0.95)"))
        + '<rect width="199" height="365" rx="17" fill="url(#veil)"/>'
        + at(100, 150, 0.8, draw.crown())
        + title(100, 250, 34, "Premium\nGame")
    )


def tournament():
    return (
        '<g filter="url(#shadow)">'
        + shape("M14,8 H42 Q42,34 28,38 Q14,34 14,8 Z", "url(#gold)", "#5d2a04", 3)
        + '<path d="M14,13 Q4,12 6,20 Q8,28 18,28 M42,13 Q52,12 50,20 Q48,28 38,28" fill="none" stroke="#ffcf4a" '
        'stroke-width="4"/>'
        + rounded(24, 36, 8, 8, 1, "url(#gold)", "#5d2a04", 2)
        + rounded(16, 43, 24, 8, 3, "url(#red)", "#5d2a04", 2)
        + "</g>"
    )


def jackpot(width, height):
    """Low, so that the download's bar has its place above. Narrow ones have crowns for the word."""
    face = height - 22  # the amount stands below the middle
    marks = (
        text(43, height - 15, 13, "JACKPOT", "url(#gold)", "#3d0208", 4)
        if width > 200
        else at(19, height - 21, 0.16, draw.crown()) + at(width - 19, height - 21, 0.16, draw.crown())
    )
    return (
        gradients(screen=("#ff4a5e", "#b3001a", "#4d000c"))
        + rounded(3, 18, width - 6, face - 3, 13, "url(#screen)", "#4a2003", 6)
        + rounded(3, 18, width - 6, face - 3, 13, "none", "url(#gold)", 4)
        + marks
    )


def tube(part):
    """The bar of a running download: its light, the dark behind it, and its rim."""
    if part == "frame":
        return rounded(14, 5, 272, 35, 17, "none", "#ffffff", 3)
    if part == "shutter":
        return rounded(14, 5, 272, 35, 17, "#0c0220")
    return gradients(tube=("#ffffff", "#e2e2e2", "#a8a8a8")) + rounded(17, 8, 266, 29, 14, "url(#tube)")


def fans():
    """Three of them, with a heart over their heads."""
    people = "".join(
        f'<g transform="translate({x} {y}) scale({size})">{person(color)}</g>'
        for x, y, size, color in ((-6, 44, 1.7, "#ffb3e6"), (46, 44, 1.7, "#9be8ff"), (13, 38, 2.05, "#ffe27a"))
    )
    return symbol(people) + at(66, 26, 0.4, treasures.heart())


def banner():
    """What the banner's place shows when the server has none: the way to the page of the casino's fans. It grows beyond
    the icons beside it."""
    width, height = 246, 449
    inside = icon(UPRIGHT, "Meet\nOur Fans", fans, "#6ac8ff", "#2a66e0", "#0c1e6a")
    hearts = "".join(
        at(x, y, size, f'<g transform="rotate({turn} 65 65)">{treasures.heart(colors)}</g>')
        for x, y, size, turn, colors in (
            (30, 372, 0.36, -18, ("#ffd0ec", "#ff5ab8", "#a0106a")),
            (68, 392, 0.5, 10, ("#ffb0b8", "#f0183c", "#84001c")),
            (112, 402, 0.36, -8, ("#ffe9a0", "#ffb01a", "#a85200")),
            (152, 392, 0.5, 14, ("#ffd0ec", "#ff5ab8", "#a0106a")),
            (190, 372, 0.36, -12, ("#ffb0b8", "#f0183c", "#84001c")),
        )
    )
    left = (width - 199) / 2 - 10  # the banner's place lies that far to the right
    return (
        f'<g filter="url(#shadow)"><svg x="{left}" y="{(height - 365) / 2}" width="199" height="365">{inside}</svg>'
        f"</g>{hearts}"
    )


def arrow(state, right):
    """As high as the pages, so that the whole edge can be pressed."""
    return f'<g transform="translate(1 143)">{draw.arrow(state, right)}</g>'


LOBBY = {
    "lobby/old_res/game_selector_default_banner.png": (246, 449, banner),
    "lobby/icon_bages/lock/Lock.png": (54, 56, lock),
    "lobby/icon_bages/lock/level.png": (250, 44, level),
    "lobby/icon_bages/download.png": (42, 42, download),
    "lobby/icon_bages/premium.png": (42, 42, premium),
    "lobby/icon_bages/premium_overlay.png": (199, 365, premium_overlay),
    "lobby/icon_bages/tournaments.png": (56, 56, tournament),
    "lobby/icon_bages/jackpot/back_horizontal.png": (280, 54, lambda: jackpot(280, 54)),
    "lobby/icon_bages/jackpot/back_vertical.png": (190, 54, lambda: jackpot(190, 54)),
    "lobby/icon_bages/strip/new.png": (124, 124, lambda: ribbon("NEW", "#8cf04a", "#1f8a14")),
    "lobby/icon_bages/strip/featured.png": (124, 124, lambda: ribbon("HOT", "#ff6a5c", "#b3001a")),
    "lobby/icon_bages/strip/comingsoon.png": (124, 124, lambda: ribbon("SOON", "#6ab0ff", "#1c3fa8")),
    "lobby/icon_bages/strip/premium.png": (124, 124, lambda: ribbon("PREMIUM", "#c07aff", "#5a14a8")),
    "top_bar/_old_res/general_transparent_icon.png": (4, 4, lambda: ""),
    "top_bar/_old_res/top_bar_counter.png": (
        160,
        30,
        lambda: rounded(2, 2, 156, 26, 13, "url(#panel)", "url(#gold)", 3),
    ),
    "top_bar/_old_res/top_bar_scale.png": (150, 20, lambda: rounded(0, 0, 150, 20, 10, "url(#green)")),
}
for _part in ("back", "shutter", "frame"):
    LOBBY[f"lobby/icon_bages/progress_timer/{_part}.png"] = (300, 45, lambda part=_part: tube(part))
for _state in ("disabled", "normal", "pressed"):
    for _side in ("left", "right"):
        LOBBY[f"lobby/page_control/{_side}_{_state}.png"] = (
            78,
            390,
            lambda state=_state, right=_side == "right": arrow(state, right),
        )


# ---- The light

GLOW_STEPS = 30


def glow(width, height, step):
    """A band of light on its way over the icon, a third as large as that."""
    way = (step / (GLOW_STEPS - 1)) * (width + height * 0.5 + 60) - 30
    return (
        f'<clipPath id="icon"><rect x="1" y="1" width="{width - 2}" height="{height - 2}" rx="5"/></clipPath>'
        '<linearGradient id="band"><stop offset="0" stop-color="#fff" stop-opacity="0"/><stop offset="0.6"'
        ' stop-color="#fffbe0" stop-opacity="0.75"/><stop offset="1" stop-color="#fff"'
        f' stop-opacity="0"/></linearGradient><g clip-path="url(#icon)"><path d="M{way - 30:.1f},0 H{way:.1f}'
        f' L{way - height * 0.5:.1f},{height} H{way - 30 - height * 0.5:.1f} Z" fill="url(#band)"/></g>'
    )


GLOW = {}
for _step in range(GLOW_STEPS):  # every other of the frames; those between repeat them
    for _kind, (_width, _height) in (("vertical", UPRIGHT), ("horizontal", FLAT)):
        _small = (round(_width / 3), round(_height / 3))
        GLOW[f"lobby/iconGlow_{_kind}/{2 * _step + 1:04d}.png"] = (
            *_small,
            lambda size=_small, step=_step: glow(*size, step),
        )


# ---- The hall


def cabinet(x, base, size, colors, symbols):
    """A machine of the hall, lit from its sign and its reels."""
    name = f"cabinet{colors[0][1:]}"
    edge = "#12042e"
    lamps = "".join(f'<circle cx="{k}" cy="-214" r="4.5" fill="url(#bulbOn)"/>' for k in range(-44, 45, 22))
    reels = "".join(
        rounded(k - 15, -172, 30, 58, 4, "url(#paper)", "#5d2a04", 2) + at(k, -143, 0.23, motif())
        for k, motif in zip((-32, 0, 32), symbols)
    )
    keys = "".join(rounded(k - 9, -91, 18, 8, 4, "url(#bulbOn)", "#5d2a04", 1.5) for k in (-34, -10, 14))
    return (
        gradients(**{name: colors}, paper=("#fff8e0", "#ffffff", "#d8c8a8"), steel=("#fff0b0", "#e8a020", "#7a3c04"))
        + f'<g transform="translate({x} {base}) scale({size})"><ellipse cx="0" cy="0" rx="84" ry="13" fill="#0a0220"'
        f' opacity="0.6"/><ellipse cx="0" cy="-140" rx="110" ry="130" fill="url(#glow)" opacity="0.3"/>'
        # The lever
        '<path d="M66,-112 V-150" stroke="#5d2a04" stroke-width="11" stroke-linecap="round"/>'
        '<path d="M66,-112 V-150" stroke="#d8dcec" stroke-width="6" stroke-linecap="round"/>'
        + ball(66, -158, 10, "redBall", edge, 3)
        # The sign, the reels, the keys and the tray
        + shape("M-60,-196 Q-54,-238 0,-240 Q54,-238 60,-196 Z", f"url(#{name})", edge, 5)
        + shape("M-52,-200 Q-46,-230 0,-232 Q46,-230 52,-200 Z", "none", "url(#steel)", 3)
        + lamps
        + rounded(-60, -198, 120, 96, 8, f"url(#{name})", edge, 5)
        + rounded(-53, -180, 106, 74, 7, "#1a0636", "url(#steel)", 4)
        + reels
        + shape("M-62,-100 H62 L70,-74 H-70 Z", "url(#steel)", edge, 4)
        + keys
        + shape("M-62,-74 H62 L56,-2 H-56 Z", f"url(#{name})", edge, 5)
        + rounded(-34, -40, 68, 22, 9, "#1a0636", "url(#steel)", 3.5)
        + "".join(f'<circle cx="{k}" cy="-25" r="6" fill="url(#gold)" stroke="#5d2a04"/>' for k in (-18, -7, 4, 15))
        + '<path d="M-52,-68 L-48,-6" stroke="#fff" stroke-width="4" opacity="0.3"/></g>'
    )


def barrier(posts):
    """Golden posts, and the velvet ropes between them."""
    ropes = "".join(
        f'<path d="M{x},{y - 60 * s} Q{(x + u) / 2},{(y + v) / 2 - 18 * (s + t) / 2} {u},{v - 60 * t}" fill="none"'
        f' stroke="{color}" stroke-width="{width * (s + t) / 2:.1f}" stroke-linecap="round"/>'
        for (x, y, s), (u, v, t) in zip(posts, posts[1:])
        for color, width in (("#3c0010", 11), ("#e02848", 7), ("#ff8a9c", 2))
    )
    return ropes + "".join(
        f'<g transform="translate({x} {y}) scale({s})"><ellipse cx="0" cy="0" rx="17" ry="6" fill="url(#gold)"'
        f' stroke="#5d2a04" stroke-width="3"/>{rounded(-4, -62, 8, 62, 3, "url(#gold)", "#5d2a04", 3)}'
        f'{ball(0, -68, 8, "yellowBall", "#5d2a04", 3)}</g>'
        for x, y, s in posts
    )


def furniture():
    """Machines beside the carpet: on tablets there is much room below the games. Where these fade, and where the dots
    of the pages are, nothing lies behind them."""
    red, pink = ("#ff6a7a", "#c81434", "#5c0016"), ("#ff9ae8", "#c02ab0", "#4c0a5c")
    blue, green = ("#6ac8ff", "#1a66d8", "#0a1e6a"), ("#8af07a", "#1e9a3c", "#06401e")
    posts = [(428, 432, 0.42), (388, 470, 0.56), (336, 518, 0.74), (268, 584, 0.98)]
    return (
        cabinet(66, 572, 0.54, blue, [draw.cherries, draw.lemon, draw.plum])
        + cabinet(196, 572, 0.74, red, [draw.seven] * 3)
        + cabinet(940, 572, 0.74, pink, [draw.diamond, draw.crown, draw.diamond])
        + cabinet(1070, 572, 0.54, green, [draw.bell] * 3)
        + barrier(posts)
        + barrier([(1136 - x, y, s) for x, y, s in posts])
    )


def carpet():
    """Its pattern grows towards the player."""
    middle = 568
    rows = [(394, 98), (408, 113), (428, 134.5), (456, 164.6), (496, 207.6), (552, 267.7), (640, 362)]  # y, half width
    body = ""
    for (y, half), (below, wider) in zip(rows, rows[1:]):
        for k in (-0.6, -0.2, 0.2, 0.6):
            centre = (y + below) / 2
            across = (half + wider) / 2
            body += (
                f'<path d="M{middle + k * half:.0f},{y} L{middle + (k + 0.2) * across:.0f},{centre:.0f}'
                f" L{middle + k * wider:.0f},{below} L{middle + (k - 0.2) * across:.0f},{centre:.0f} Z"
                '" fill="#ff5a7a" stroke="#ffce5a" stroke-width="1.6" opacity="0.2"/>'
            )
    return body


def hall():
    """Arches and lamps that lead to a bright end."""
    width, height = 1136, 640
    body = (
        '<radialGradient id="air" cx="0.5" cy="0.46" r="0.72"><stop offset="0" stop-color="#8a4ae0"/>'
        '<stop offset="0.4" stop-color="#46209c"/><stop offset="0.75" stop-color="#1f0c5c"/><stop offset="1"'
        f' stop-color="#0c0430"/></radialGradient><rect width="{width}" height="{height}" fill="url(#air)"/>'
    )
    for i, scale in enumerate((1, 0.74, 0.54, 0.39)):
        left, right, top = 568 - 560 * scale, 568 + 560 * scale, 300 - 360 * scale
        foot = 300 + 240 * scale
        arch = (
            f"M{left:.0f},{foot:.0f} V{300 - 60 * scale:.0f} Q{left:.0f},{top:.0f} 568,{top:.0f}"
            f" Q{right:.0f},{top:.0f} {right:.0f},{300 - 60 * scale:.0f} V{foot:.0f}"
        )
        body += (
            f'<path d="{arch}" fill="none" stroke="#14063d" stroke-width="{46 * scale:.0f}" opacity="0.55"/>'
            f'<path d="{arch}" fill="none" stroke="#ffce5a" stroke-width="{4 * scale:.1f}"'
            f' opacity="{0.75 - i * 0.1:.2f}"/>'
        )
        for lamp in range(13):
            angle = math.pi * lamp / 12
            x, y = 568 - 560 * scale * math.cos(angle), 300 - 60 * scale - 300 * scale * math.sin(angle)
            body += f'<circle cx="{x:.0f}" cy="{y:.0f}" r="{15 * scale:.0f}" fill="url(#glow)" opacity="0.8"/>'
    for i in range(34):
        x, y = (i * 397 + 60) % width, (i * 173) % 400
        body += (
            f'<circle cx="{x}" cy="{y}" r="{6 + i * 7 % 20}" opacity="{0.06 + i % 4 * 0.03:.2f}" '
            f'fill="{("#ffd76a", "#ff7bd0", "#7ad7ff")[i % 3]}"/>'
        )
    floor = f"M350,394 H786 L{width},543 V{height} H0 V543 Z"
    return (
        body
        + gradients(carpet=("#c01a4a", "#7a0a34", "#2e0418"), tiles=("#3a1a78", "#1a0838"))
        + f'<path d="{floor}" fill="url(#tiles)"/><path d="M470,394 H666 L930,{height} H206 Z" fill="url(#carpet)"/>'
        f'<path d="M470,394 L206,{height} M666,394 L930,{height}" stroke="#ffce5a" stroke-width="5" opacity="0.8"/>'
        f'<path d="M0,543 L350,394 H786 L{width},543" fill="none" stroke="#ffce5a" stroke-width="4" opacity="0.7"/>'
        + carpet()
        + furniture()
    )


if __name__ == "__main__":
    sheet("lobby_background", {"lobby/backgr.png": (1136, 640, hall)}, 1140)
    sheet("lobby", LOBBY, 1024)
    sheet("lobby_glow", GLOW, 1024)
    sheet("coming_soon", COMING_SOON, 512)
    for _zone, _look in GAMES.items():
        draw_icons(_zone, *_look)
