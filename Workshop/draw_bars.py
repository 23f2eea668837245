#!/usr/bin/env python3
"""Draws what lies on the bars at the top and the bottom of the lobby: the sheets bars.png and bar_sparkles.png with
their property lists."""
import math

from draw import ball, coin, rounded, shape, star, symbol, text
from motifs import on_circle
from sheets import gradient, sheet


def gradients(**colors):
    """Their names are those of the whole sheet."""
    return "".join(gradient(name, *stops) for name, stops in colors.items())


def strip(edge_on_top):
    """One slice of a bar, to be stretched: night blue with a golden edge and its shadow."""
    turn = 'transform="translate(0 92) scale(1 -1)"' if edge_on_top else ""
    return (
        gradients(night=("#5a2a9c", "#2a1058", "#14062e"), fade=("rgba(0,0,0,0.5)", "rgba(0,0,0,0)"))
        + f'<g {turn}><rect width="32" height="78" fill="url(#night)"/><rect width="32" height="3" fill="#8c5bd6"/>'
        '<rect y="82" width="32" height="10" fill="url(#fade)"/>'
        '<rect y="76" width="32" height="7" fill="url(#gold)"/></g>'
    )


def groove(width, height):
    """A sunken field with a golden rim."""
    radius = height / 2
    return (
        gradients(hollow=("#0c0420", "#1d0b3f", "#34186a"))
        + rounded(2, 2, width - 4, height - 4, radius - 2, "url(#hollow)", "url(#gold)", 4)
        + rounded(8, height - 13, width - 16, 5, 2.5, "rgba(255,255,255,0.10)")
    )


def rim(width, height):
    """The frame of the experience bar, with nothing inside."""
    return (
        rounded(3, 3, width - 6, height - 6, height / 2 - 3, "none", "#5d2a04", 6)
        + rounded(3, 3, width - 6, height - 6, height / 2 - 3, "none", "url(#gold)", 4)
        + rounded(12, 8, width - 24, height * 0.28, height * 0.14, "rgba(255,255,255,0.22)")
    )


def fill(width, height):
    """What fills it; the program colours it."""
    stripes = "".join(
        f'<path d="M{x},{height} L{x + 14},0 H{x + 26} L{x + 12},{height} Z" fill="#fff" opacity="0.16"/>'
        for x in range(-20, width, 30)
    )
    return gradients(tube=("#ffffff", "#e6ffd8", "#9fc48c")) + rounded(0, 0, width, height, 0, "url(#tube)") + stripes


def cover(width, height):
    return gradients(shade=("#3a3a3a", "#7c7c7c", "#a8a8a8")) + rounded(0, 0, width, height, 0, "url(#shade)")


def tip():
    return (
        '<radialGradient id="tip"><stop offset="0" stop-color="#fff"/><stop offset="0.4" stop-color="#f5ffb0" '
        'stop-opacity="0.7"/><stop offset="1" stop-color="#d8ff60" stop-opacity="0"/></radialGradient>'
        '<ellipse cx="16" cy="20" rx="14" ry="20" fill="url(#tip)"/>'
    )


def light():
    """A glint on gold."""
    return (
        '<radialGradient id="glint"><stop offset="0" stop-color="#fff" stop-opacity="0.9"/><stop offset="0.35"'
        ' stop-color="#fff0a0" stop-opacity="0.4"/><stop offset="1" stop-color="#ffd060"'
        ' stop-opacity="0"/></radialGradient><circle cx="24" cy="24" r="18" fill="url(#glint)"/>'
        f'<path d="{star(24, 24, 23, 3.5, 4)}" fill="#fffbe0"/>'
    )


MEDALS = {
    1: ("#ffe0c0", "#d68a4a", "#7a3c10"),
    2: ("#ffffff", "#c2cbe0", "#5f6a86"),
    3: ("#fff9c8", "#ffcf30", "#b46a00"),
}


def medal(tier):
    """The star of a loyalty tier on its shield."""
    return gradients(**{f"metal{tier}": MEDALS[tier]}, shield=("#8a3ae0", "#3d0e8a")) + symbol(
        shape("M32,3 L58,12 V34 Q56,52 32,61 Q8,52 6,34 V12 Z", "url(#shield)", "#1c0442", 3)
        + shape("M32,7 L54,15 V34 Q52,49 32,57 Q12,49 10,34 V15 Z", "none", f"url(#metal{tier})", 4)
        + shape(star(32, 34, 18, 8.5), f"url(#metal{tier})", "#3a1500", 2)
    )


def level_star():
    return gradients(sky=("#9be8ff", "#2d8cf0", "#0a3a9c")) + symbol(
        shape(star(38, 40, 36, 21), "url(#gold)", "#6b3300", 4) + shape(star(38, 40, 27, 17), "url(#sky)", "#083070", 2)
    )


def long_button(width, height, fill_name, outline, body, pressed=False):
    face, drop = height - 12, 5 if pressed else 0
    return (
        rounded(3, 10, width - 6, face, 18, outline)
        + f'<g transform="translate(0 {drop})">'
        + rounded(3, 3, width - 6, face, 18, f"url(#{fill_name})", "url(#gold)", 5)
        + rounded(12, 9, width - 24, face * 0.36, 10, "url(#shine)")
        + body
        + "</g>"
    )


def buy_coins(pressed=False):
    pile = "".join(
        f'<svg x="{x}" y="{y}" width="34" height="34" viewBox="0 0 64 64">{coin()}</svg>'
        for x, y in ((10, 36), (26, 40), (17, 22))
    )
    return long_button(
        200,
        88,
        "green",
        "#07380a",
        pile + text(124, 38, 27, "BUY", "#fff", "#0c4a0e", 6) + text(124, 66, 27, "COINS", "url(#gold)", "#0c4a0e", 6),
        pressed,
    )


def sale(pressed=False):
    return long_button(200, 88, "red", "#4a0008", text(100, 41, 34, "SALE!", "url(#gold)", "#5c000c", 7), pressed)


def bonus_tag():
    return symbol(
        shape(star(29, 29, 27, 21, 10), "url(#red)", "#5c000c", 3)
        + text(29, 27, 12, "FREE", "#fff", "#5c000c", 3)
        + text(29, 40, 12, "COINS", "#ffe27a", "#5c000c", 3)
    )


def wifi(bars=3):
    arcs = "".join(
        f'<path d="M{20 - r},{30 - r * 0.62} A{r * 1.25},{r * 1.25} 0 0 1 {20 + r},{30 - r * 0.62}" fill="none" '
        'stroke="#c9f5ff" stroke-width="4.5" stroke-linecap="round"/>'
        for r in (6, 11, 16)[:bars]
    )
    return arcs + '<circle cx="20" cy="32" r="3.6" fill="#c9f5ff"/>'


def cellular():
    return "".join(rounded(5 + i * 8, 29 - i * 6.5, 6, 7 + i * 6.5, 2, "#c9f5ff") for i in range(4))


def offline():
    return (
        f'<g opacity="0.9">{ball(28, 29, 10, "redBall", "#5c000c")}</g>'
        '<path d="M24,25 L32,33 M32,25 L24,33" stroke="#fff" stroke-width="3.4" stroke-linecap="round"/>'
    )


def person(fill_color):
    return (
        f'<circle cx="27" cy="21" r="8.5" fill="{fill_color}"/>'
        f'<path d="M11,44 Q11,31 27,31 Q43,31 43,44 Z" fill="{fill_color}"/>'
    )


def round_button(body, fill_name="blue", pressed=False):
    drop = 3 if pressed else 0
    return '<circle cx="27" cy="30" r="23" fill="#0a1a4a"/>' + (
        f'<g transform="translate(0 {drop})">'
        f'<circle cx="27" cy="26" r="23" fill="url(#{fill_name})" stroke="url(#gold)" stroke-width="4"/>{body}'
        '<ellipse cx="27" cy="14" rx="15" ry="7" fill="url(#shine)" opacity="0.7"/></g>'
    )


def connect(pressed=False):
    return round_button(f'<g transform="translate(1 -1)">{person("#fff")}</g>', "blue", pressed)


def menu(pressed=False):
    lines = "".join(rounded(15, y, 24, 5, 2.5, "#fff") for y in (16, 24, 32))
    return round_button(lines, "red", pressed)


def avatar():
    return (
        gradients(dusk=("#ffd0f0", "#b04ae0", "#4b1590")) + rounded(0, 0, 54, 54, 27, "url(#dusk)") + person("#fff4d8")
    )


def ring():
    return '<circle cx="27" cy="27" r="25" fill="none" stroke="url(#gold)" stroke-width="4"/>'


def banner():
    """What announces a special level."""
    return gradients(blaze=("#ffe25a", "#ff7a1a", "#c4123c")) + symbol(
        shape("M4,12 H256 L244,29 L256,46 H4 L16,29 Z", "url(#blaze)", "#5c000c", 3)
        + '<path d="M18,16 H242" stroke="#fff" stroke-width="2" opacity="0.6"/>'
    )


def bolt():
    return symbol(shape("M24,3 L8,28 H19 L13,47 L34,19 H22 Z", "url(#gold)", "#6b3300", 3))


# ---- The bottom


def socket(width, height):
    """What a button stands on."""
    return (
        gradients(stone=("#7b3fc8", "#3d1a7a", "#1f0a48"))
        + rounded(3, 3, width - 6, height - 6, 20, "url(#stone)", "url(#gold)", 4)
        + rounded(11, 9, width - 22, height * 0.26, 10, "rgba(255,255,255,0.14)")
    )


def caption(words, width, y, size=17):
    return text(width / 2, y, size, words, "url(#gold)", "#2a0a52", 5)


def calendar(dull=False):
    sheet_fill = "#b8b0c8" if dull else "#fffdf4"
    head = "url(#dark)" if dull else "url(#red)"
    boxes = "".join(
        rounded(x, y, 11, 9, 2, "#d9d0ea" if not dull else "#9a90ae")
        for y in (45, 58)
        for x in (24, 39, 54, 69)
        if (x, y) != (54, 58)
    )
    return symbol(
        rounded(14, 14, 76, 62, 9, sheet_fill, "#4a1a08", 3)
        + f'<path d="M15.5,36 V23 Q15.5,15.5 23,15.5 H81 Q88.5,15.5 88.5,23 V36 Z" fill="{head}"/>'
        + "".join(rounded(x, 8, 7, 15, 3.5, "url(#gold)", "#5d2a04", 2) for x in (30, 67))
        + boxes
        + ("" if dull else f'<svg x="46" y="44" width="40" height="40" viewBox="0 0 64 64">{coin()}</svg>')
    )


def punch_card():
    holes = "".join(
        (
            ball(x, y, 7, "yellowBall", "#8a4a00")
            if index < 4
            else f'<circle cx="{x}" cy="{y}" r="7" fill="#2a0a52" stroke="#8c5bd6" stroke-width="2"/>'
        )
        for index, (x, y) in enumerate((x, y) for y in (40, 60) for x in (26, 44, 62, 80))
    )
    return gradients(paper=("#ff8ad8", "#c02aa8", "#6a0f7a")) + symbol(
        f'<g transform="rotate(-5 52 45)">{rounded(10, 13, 86, 62, 9, "url(#paper)", "#3a0446", 3)}<text x="53" y="28"'
        ' font-family="League Spartan ExtraBold" font-size="12" text-anchor="middle" fill="#fff">PUNCH'
        f" CARD</text>{holes}</g>"
    )


def chain():
    links = ""
    for turn in (1, -1):
        for i in range(-4, 5):
            x, y = 60 + i * 13, 46 + turn * i * 8.5
            links += (
                f'<g transform="rotate({turn * 33} {x} {y})"><rect x="{x - 9}" y="{y - 5}" width="18" height="10"'
                f' rx="5" fill="none" stroke="#2b2f3c" stroke-width="5"/><rect x="{x - 9}" y="{y - 5}" width="18"'
                f' height="10" rx="5" fill="none" stroke="{("#e8eef8", "#aab4c8")[i % 2]}" stroke-width="2.6"/></g>'
            )
    lock = (
        shape("M50,44 V36 Q50,27 60,27 Q70,27 70,36 V44", "none", "#59606f", 6)
        + rounded(45, 42, 30, 25, 5, "url(#gold)", "#5d2a04", 3)
        + '<circle cx="60" cy="52" r="3.5" fill="#4a2406"/><rect x="58.4" y="52" width="3.2" height="9"'
        ' fill="#4a2406"/>'
    )
    return links + lock


def ribbon():
    return symbol(shape("M4,6 H126 L118,17 L126,28 H4 L12,17 Z", "url(#red)", "#5c000c", 2.5))


def gift():
    return symbol(
        rounded(22, 42, 62, 40, 6, "url(#red)", "#5c000c", 3)
        + rounded(16, 30, 74, 17, 5, "url(#red)", "#5c000c", 3)
        + rounded(46, 30, 14, 52, 1, "url(#gold)", "#8a4a00", 2)
        + shape("M53,30 Q30,28 32,15 Q44,8 53,30 Q62,8 74,15 Q76,28 53,30 Z", "url(#gold)", "#8a4a00", 3)
    )


def friends():
    def bust(x, y, scale, color):
        return f'<g transform="translate({x} {y}) scale({scale})">{person(color)}</g>'

    return symbol(bust(-2, 16, 1.15, "#ffb3e6") + bust(45, 16, 1.15, "#9be8ff") + bust(12, 8, 1.5, "#ffe27a"))


def wheel(size):
    """A wheel of fortune in twelve colours."""
    half = size / 2
    colors = ("#ff4a5a", "#ffd93a", "#3fc025", "#2d8cf0", "#b04ae0", "#ff8a1a")
    slices = ""
    for i in range(12):
        a, b = math.tau * i / 12, math.tau * (i + 1) / 12
        r = half * 0.86
        slices += (
            f'<path d="M{half},{half} L{on_circle(half, half, r, a)} A{r},{r} 0 0 1 {on_circle(half, half, r, b)} Z"'
            f' fill="{colors[i % 6]}" stroke="#fff6c0" stroke-width="{size / 90:.1f}"/>'
        )
    bulbs = "".join(
        f'<circle cx="{half + half * 0.93 * math.cos(math.tau * (i + 0.5) / 12):.1f}" '
        f'cy="{half + half * 0.93 * math.sin(math.tau * (i + 0.5) / 12):.1f}" r="{size / 45:.1f}" fill="url(#bulbOn)"/>'
        for i in range(12)
    )
    return (
        f'<circle cx="{half}" cy="{half}" r="{half - 1}" fill="#5d2a04"/><circle cx="{half}" cy="{half}"'
        f' r="{half - size / 40:.1f}" fill="url(#gold)"/>{slices}{bulbs}<circle cx="{half}" cy="{half}"'
        f' r="{half * 0.24}" fill="url(#gold)" stroke="#5d2a04" stroke-width="{size / 60:.1f}"/>'
        + shape(star(half, half, half * 0.17, half * 0.08), "url(#red)", "#5c000c", size / 90)
    )


def pointer():
    return symbol(shape("M4,4 H28 L16,30 Z", "url(#red)", "#fff0a8", 3))


def console():
    """The panel of the bonus in the middle of the bar."""
    return (
        gradients(console=("#9a4ae8", "#4b1e96", "#1f0a48"))
        + shape("M26,4 H314 Q332,4 336,22 L346,104 H-6 L4,22 Q8,4 26,4 Z", "url(#console)", "#2a0a52", 8)
        + shape("M26,4 H314 Q332,4 336,22 L346,104 H-6 L4,22 Q8,4 26,4 Z", "none", "url(#gold)", 5)
        + rounded(18, 11, 304, 12, 6, "rgba(255,255,255,0.16)")
    )


def collect(pressed=False):
    return long_button(190, 64, "green", "#07380a", text(95, 40, 29, "COLLECT", "#fff", "#0c4a0e", 6), pressed)


def bulb(number):
    colors = ("#ff4a5a", "#ff8a1a", "#ffd93a", "#5ad93a", "#3ab8ff")
    color = colors[(number - 1) % 5]
    return (
        f'<radialGradient id="lamp{number}"><stop offset="0" stop-color="#fff"/><stop offset="0.45"'
        f' stop-color="{color}"/><stop offset="1" stop-color="{color}" stop-opacity="0"/></radialGradient>'
        f'<circle cx="20" cy="20" r="19" fill="url(#lamp{number})"/><circle cx="20" cy="20" r="9" fill="{color}"'
        ' stroke="#fff" stroke-width="2"/><ellipse cx="17" cy="16" rx="4" ry="2.6" fill="#fff"/>'
    )


def bulb_socket():
    return '<circle cx="20" cy="20" r="10.5" fill="#120630" stroke="url(#gold)" stroke-width="3"/>'


def badge(words):
    return text(37, 46, 23, words, "#fff", "#5c000c", 5)


def badge_back():
    return symbol(
        shape(star(37, 37, 35, 27, 12), "url(#red)", "#5c000c", 3)
        + shape(star(37, 37, 28, 22, 12), "none", "#ffe27a", 2)
        + text(37, 26, 11, "TURBO", "#ffe27a", "#5c000c", 3)
    )


PICTURES = {
    "top_bar/background.png": (32, 92, lambda: strip(False)),
    "bottom_bar/background.png": (32, 92, lambda: strip(True)),
    "top_bar/balance_groove.png": (316, 50, lambda: groove(316, 50)),
    "top_bar/xp_rim.png": (300, 42, lambda: rim(300, 42)),
    "top_bar/xp_fill.png": (292, 34, lambda: fill(292, 34)),
    "top_bar/xp_cover.png": (292, 34, lambda: cover(292, 34)),
    "top_bar/xp_shape.png": (292, 34, lambda: rounded(0, 0, 292, 34, 17, "#fff")),
    "top_bar/xp_tip.png": (32, 40, tip),
    "top_bar/light.png": (48, 48, light),
    "top_bar/level_star.png": (76, 78, level_star),
    "top_bar/buy_coins.png": (200, 88, buy_coins),
    "top_bar/buy_coins_pressed.png": (200, 88, lambda: buy_coins(True)),
    "top_bar/sale.png": (200, 88, sale),
    "top_bar/sale_pressed.png": (200, 88, lambda: sale(True)),
    "top_bar/bonus_tag.png": (58, 62, bonus_tag),
    "top_bar/wifi.png": (40, 40, wifi),
    "top_bar/cellular.png": (40, 40, cellular),
    "top_bar/offline.png": (40, 42, offline),
    "top_bar/connect.png": (54, 56, connect),
    "top_bar/connect_pressed.png": (54, 56, lambda: connect(True)),
    "top_bar/menu.png": (54, 56, menu),
    "top_bar/menu_pressed.png": (54, 56, lambda: menu(True)),
    "top_bar/avatar_ring.png": (54, 54, ring),
    "top_bar/avatar_shape.png": (46, 46, lambda: '<circle cx="23" cy="23" r="23" fill="#fff"/>'),
    "common_popup/profile_default_avatar.png": (54, 54, avatar),
    "badge.png": (44, 44, lambda: ball(22, 22, 19, "redBall", "#fff0a8")),
    "top_bar/blitz.png": (260, 62, banner),
    "top_bar/bolt.png": (42, 56, bolt),
    "bottom_bar/socket.png": (136, 92, lambda: socket(136, 92)),
    "bottom_bar/daily_bonus.png": (106, 88, calendar),
    "bottom_bar/daily_bonus_inactive.png": (106, 88, lambda: calendar(True)),
    "bottom_bar/punch_card.png": (106, 92, punch_card),
    "bottom_bar/chain.png": (120, 92, chain),
    "bottom_bar/ribbon.png": (130, 38, ribbon),
    "bottom_bar/gifts.png": (106, 92, gift),
    "bottom_bar/friends.png": (106, 92, friends),
    "bottom_bar/wheel.png": (300, 300, lambda: wheel(300)),
    "bottom_bar/tiny_wheel.png": (56, 56, lambda: wheel(56)),
    "bottom_bar/pointer.png": (32, 38, pointer),
    "bottom_bar/console.png": (340, 104, console),
    "bottom_bar/collect.png": (190, 64, collect),
    "bottom_bar/collect_pressed.png": (190, 64, lambda: collect(True)),
    "bottom_bar/timeboard.png": (190, 64, lambda: groove(190, 64)),
    "bottom_bar/lamp_socket.png": (40, 40, bulb_socket),
    "bottom_bar/turbo_back.png": (74, 80, badge_back),
}
for _tier in MEDALS:
    PICTURES[f"top_bar/status_stars/{_tier}.png"] = (64, 70, lambda tier=_tier: medal(tier))
for _number in range(1, 6):
    PICTURES[f"bottom_bar/lamp_{_number}.png"] = (40, 40, lambda number=_number: bulb(number))
for _hours in (1, 2, 3):
    PICTURES[f"bottom_bar/turbo_{_hours}h.png"] = (74, 74, lambda hours=_hours: badge(f"{hours}H"))

SPARKLE_FRAMES = 52


def sparkles(frame):
    """One picture of the burst at the end of the experience bar."""
    body = ""
    for i in range(22):
        born = i * 1.4
        age = (frame - born) / 22
        if not 0 <= age < 1:
            continue
        direction = math.radians(95 + (i * 67) % 170)  # back over the bar
        way = 40 * (1 - (1 - age) ** 2) * (0.6 + i % 5 * 0.12)
        x, y = 42 + way * math.cos(direction), 32 - way * math.sin(direction) * 0.62
        size = (3 + i % 4 * 1.8) * math.sin(math.pi * min(1, age * 1.15 + 0.1))
        color = ("#ffffff", "#f5ffb0", "#ffe27a")[i % 3]
        body += (
            f'<path d="{star(x, y, max(size, 0.1) * 1.7, max(size, 0.1) * 0.45, 4)}" fill="{color}"'
            f' opacity="{1 - age * age:.2f}"/>'
        )
    flash = max(0.0, 1 - frame / 30)
    return (
        '<radialGradient id="flash"><stop offset="0" stop-color="#fff"/><stop offset="1" stop-color="#e8ff90"'
        ' stop-opacity="0"/></radialGradient><ellipse cx="42" cy="32" rx="12" ry="28" fill="url(#flash)"'
        f' opacity="{flash:.2f}"/>{body}'
    )


SPARKLES = {
    f"top_bar_anim/bar_xp_update/{frame:02d}.png": (112, 64, lambda frame=frame: sparkles(frame))
    for frame in range(1, SPARKLE_FRAMES + 1)
}


if __name__ == "__main__":
    sheet("bars", PICTURES, 1024)
    sheet("bar_sparkles", SPARKLES, 1024)
