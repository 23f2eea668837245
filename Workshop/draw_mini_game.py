#!/usr/bin/env python3
"""Draws the mini game of the social cashback: the table of the leprechauns, their pots and what lies in them, all
into the game's resource pack. It writes the layouts of the leprechauns and the cards too, which differ in their
pictures."""
import os

import draw
from draw import ball, coin, rounded, shape, star, symbol, text
from draw_lobby import gradients, title
from motifs import around, scaled
from sheets import DRAWN, gradient, render, sheet

PACK = "../Games/_miniGame_vurivezuriVavur/"
COMMON = "SCMG_vurivezuriVavur/main/common/"
# Light, plain and dark.
COLORS = {
    "red": ("#ff8a96", "#fe0736", "#7a0016"),
    "purple": ("#ffa0ea", "#d61fac", "#66064f"),
    "blue": ("#8fdcff", "#0096e0", "#00406b"),
    "yellow": ("#ffffa0", "#f5d800", "#8a6a00"),
}


def tint(color):
    return gradient(f"tint_{color}", *COLORS[color])


# ---- Pots, in a box of 100 × 100


def pot_back(color):
    return (
        tint(color)
        + f'<ellipse cx="50" cy="30" rx="38" ry="12" fill="#140a04" stroke="{COLORS[color][2]}" stroke-width="5"/>'
    )


def pot_front(color):
    body = "M10,30 Q12,42 50,42 Q88,42 90,30 Q100,66 76,90 Q50,100 24,90 Q0,66 10,30 Z"
    return (
        tint(color)
        + shape(body, "#2b2630", "#0c0810", 4)
        + (
            '<path d="M11,36 Q14,47 50,47 Q86,47 89,36 L91,46 Q86,58 50,58 Q14,58 9,46 Z"'
            f' fill="url(#tint_{color})"/><path d="M18,62 Q18,78 30,86" fill="none" stroke="#fff" stroke-width="6"'
            ' stroke-linecap="round" opacity="0.3"/>'
        )
        + f'<path d="{star(50, 74, 12, 5)}" fill="url(#tint_{color})"/>'
    )


def heap():
    """What shows of the coins in a pot."""
    spots = [(30, 40), (50, 42), (70, 40), (22, 30), (40, 28), (60, 28), (78, 30), (50, 16), (34, 18), (66, 18)]
    return "".join(f'<g transform="translate({x - 15} {y - 15}) scale(0.47)">{coin()}</g>' for x, y in reversed(spots))


def whole_pot(color):
    return (
        '<g transform="translate(0 10) scale(0.9)">'
        + pot_back(color)
        + '<g transform="translate(0 -2)">'
        + heap()
        + "</g>"
        + pot_front(color)
        + "</g>"
    )


def explosion(color, frame):
    """A burst of coins and sparks that spreads and fades; in a box of 140 × 140."""
    part = frame / 9
    beams = "".join(
        f'<path d="{star(x, y, 15 * (1.1 - part), 4, 4)}" fill="{COLORS[color][i % 2]}"/>'
        for i, (x, y) in enumerate(around(70, 70, 18 + 46 * part, 12))
    )
    return (
        f'<g opacity="{min(1, 1.5 * (1.1 - part)):.2f}"><circle cx="70" cy="70" r="{24 + 44 * part:.0f}"'
        f' fill="url(#glow)"/>{beams}</g>'
    )


# ---- Players


def leprechaun_body(color):
    """In a box of 130 × 110."""
    buttons = "".join(
        f'<circle cx="65" cy="{y}" r="4" fill="url(#gold)" stroke="#5d2a04" stroke-width="1.5"/>' for y in (34, 50)
    )
    return (
        tint(color)
        + shape("M28,108 Q20,40 46,18 Q65,8 84,18 Q110,40 102,108 Z", f"url(#tint_{color})", "#2a1005", 4)
        + shape("M50,16 L65,40 L80,16 L65,8 Z", "#fffdf2", "#2a1005", 3)
        + buttons
        + rounded(27, 64, 76, 14, 3, "#2a1608", "#140a04", 2)
        + rounded(53, 60, 24, 22, 4, "none", "url(#gold)", 6)
    )


def leprechaun_arm(color):
    """Hangs from the shoulder at its top; in a box of 40 × 76."""
    return (
        tint(color)
        + shape("M8,8 Q20,0 32,8 L34,52 H8 Z", f"url(#tint_{color})", "#2a1005", 4)
        + rounded(5, 44, 32, 11, 4, "url(#gold)", "#5d2a04", 2)
        + '<circle cx="21" cy="62" r="11" fill="#ffc9a0" stroke="#7a3a1a" stroke-width="3"/>'
    )


def leprechaun_head(color):
    """With beard and hat; in a box of 130 × 140."""
    beard = "M22,76 Q16,112 40,126 Q65,142 90,126 Q114,112 108,76 Q96,96 65,94 Q34,96 22,76 Z"
    return (
        tint(color)
        + gradients(ginger=("#ffb050", "#e86a14", "#9a3a06"))
        + '<ellipse cx="22" cy="78" rx="10" ry="13" fill="#ffc9a0" stroke="#7a3a1a" stroke-width="3"/>'
        '<ellipse cx="108" cy="78" rx="10" ry="13" fill="#ffc9a0" stroke="#7a3a1a" stroke-width="3"/>'
        '<ellipse cx="65" cy="80" rx="42" ry="38" fill="#ffd6b0" stroke="#7a3a1a" stroke-width="3"/>'
        + shape(beard, "url(#ginger)", "#6b2604", 3)
        + '<path d="M48,100 Q65,118 82,100 Q65,106 48,100 Z" fill="#6b1010" stroke="#4a0808" stroke-width="2"/>'
        '<circle cx="50" cy="74" r="6.5" fill="#fff"/><circle cx="80" cy="74" r="6.5" fill="#fff"/>'
        '<circle cx="51" cy="75" r="3.6" fill="#12402a"/><circle cx="79" cy="75" r="3.6" fill="#12402a"/>'
        '<path d="M41,64 Q50,58 58,64 M72,64 Q80,58 89,64" fill="none" stroke="#9a3a06" stroke-width="5"'
        ' stroke-linecap="round"/><ellipse cx="65" cy="87" rx="9" ry="7" fill="#ff9a7a"/>'
        + shape("M36,48 L42,8 Q65,0 88,8 L94,48 Z", f"url(#tint_{color})", "#2a1005", 4)
        + shape("M8,54 Q65,34 122,54 Q118,64 108,62 Q65,48 22,62 Q12,64 8,54 Z", f"url(#tint_{color})", "#2a1005", 4)
        + '<path d="M37,42 Q65,34 93,42 L92,30 Q65,23 38,30 Z" fill="#1c120a"/>'
        + rounded(54, 24, 22, 20, 3, "none", "url(#gold)", 5)
    )


def avatar():
    """For players without a picture."""
    return (
        '<rect width="96" height="96" fill="#0e5a34"/><circle cx="48" cy="40" r="19" fill="#bfe8c0"/>'
        '<path d="M10,96 Q12,62 48,62 Q84,62 86,96 Z" fill="#bfe8c0"/>'
    )


def crown():
    """In a box of 72 × 54."""
    return (
        shape("M9,46 L4,14 L20,26 L36,6 L52,26 L68,14 L63,46 Z", "url(#gold)", "#6b3300", 4)
        + ball(36, 34, 6, "redBall", "#5c000c")
        + "".join(ball(x, y, 4, "greenBall", "#0a5c10") for x, y in ((4, 12), (36, 5), (68, 12)))
    )


def plank(width, height):
    """Dark wood in a golden frame."""
    grain = "".join(
        f'<path d="M14,{y} Q{width / 2},{y + (-5 if i % 2 else 5)} {width - 14},{y}" fill="none" stroke="#1c0d04" '
        'stroke-width="2" opacity="0.35"/>'
        for i, y in enumerate(range(16, height - 8, 13))
    )
    return (
        gradients(wood=("#8a5a2c", "#5d3412", "#351a06"))
        + rounded(3, 3, width - 6, height - 6, 16, "url(#wood)", "url(#gold)", 5)
        + grain
    )


def halo(width, height):
    """White, for layouts that colour it."""
    return (
        '<radialGradient id="white_halo"><stop offset="0.3" stop-color="#fff" stop-opacity="0.9"/><stop offset="1"'
        f' stop-color="#fff" stop-opacity="0"/></radialGradient><ellipse cx="{width / 2}" cy="{height / 2}"'
        f' rx="{width / 2}" ry="{height / 2}" fill="url(#white_halo)"/>'
    )


def ring(fill, width):
    return f'<circle cx="40" cy="40" r="{38 - width / 2}" fill="none" stroke="{fill}" stroke-width="{width}"/>'


def badge(size=40):
    """White, for layouts that colour it."""
    half = size / 2
    return (
        f'<circle cx="{half}" cy="{half}" r="{half - 2}" fill="#fff" stroke="#1c0d04" stroke-width="3"/>'
        f'<circle cx="{half}" cy="{half}" r="{half - 6}" fill="none" stroke="#1c0d04" stroke-width="1.5"'
        ' opacity="0.4"/>'
    )


# What the players throw, in a box of 64 × 64.


def chips():
    return symbol(
        "".join(
            f'<g transform="translate({x} {y}) scale(0.25)">{draw.chip()}</g>' for x, y in ((4, 22), (20, 4), (22, 24))
        )
    )


def pipe():
    return symbol(
        shape("M10,22 H34 V40 Q34,54 22,54 Q10,54 10,40 Z", "#8a4416", "#2e1202", 3)
        + '<path d="M32,44 Q48,40 58,14" fill="none" stroke="#2e1202" stroke-width="9" stroke-linecap="round"/>'
        '<path d="M32,44 Q48,40 58,14" fill="none" stroke="#c9793a" stroke-width="4" stroke-linecap="round"/>'
        '<ellipse cx="22" cy="22" rx="12" ry="4" fill="#ff9a2e" stroke="#2e1202" stroke-width="2"/>'
    )


def beer():
    return symbol(
        '<path d="M44,26 H56 V48 H44" fill="none" stroke="#2e1202" stroke-width="7"/>'
        + rounded(10, 18, 36, 42, 4, "#ffb21e", "#6b3300", 3)
        + rounded(16, 26, 6, 28, 3, "#fff3a0")
        + rounded(28, 26, 6, 28, 3, "#fff3a0")
        + '<path d="M8,22 Q6,8 18,10 Q24,2 32,8 Q46,4 48,16 Q50,24 42,24 Z" fill="#fffdf2" stroke="#6b3300"'
        ' stroke-width="2"/>'
    )


def coins():
    return symbol(
        "".join(f'<g transform="translate({x} {y}) scale(0.58)">{coin()}</g>' for x, y in ((2, 24), (24, 22), (13, 4)))
    )


# ---- Cards, in a box of 100 × 140


def card(fill, body):
    return (
        rounded(3, 3, 94, 134, 12, "url(#gold)", "#5d2a04", 3)
        + rounded(10, 10, 80, 120, 8, fill, "#3a1c00", 2)
        + f'<path d="M14,14 H86 V44 Q50,60 14,44 Z" fill="#fff" opacity="0.18"/>{body}'
    )


def arrows(turn):
    return (
        f'<g transform="rotate({turn} 50 70)"><path d="M26,70 A24,24 0 0 1 70,56" fill="none" stroke="#fff"'
        ' stroke-width="9"/><path d="M62,40 L82,54 L62,70 Z" fill="#fff"/></g>'
    )


CARDS = {
    "mult": ("url(#red)", text(50, 60, 30, "WIN", "#fff", "#5c000c", 6)),
    "extra_pick": ("url(#green)", text(50, 112, 22, "MORE", "#fff", "#0a4d0c", 5)),
    "rotate": ("url(#blue)", arrows(0) + arrows(180)),
    "give": (
        "url(#purpleBall)",
        shape(star(50, 56, 28, 13), "url(#gold)", "#6b3300", 3) + text(50, 112, 22, "GIVE", "#fff", "#2c0452", 5),
    ),
    "get": (
        "url(#dark)",
        "".join(
            f'<path d="M{22 + i * 6},88 A{28 - i * 6},{28 - i * 6} 0 0 1 {78 - i * 6},88" fill="none" stroke="{c}" '
            'stroke-width="7"/>'
            for i, c in enumerate(("#ff4a4a", "#ffd84a", "#4ad04a", "#4a9aff"))
        )
        + text(50, 116, 22, "TAKE", "#fff", "#12072c", 5),
    ),
}


def rainbow():
    """Lies along its way; in a box of 400 × 60."""
    bands = ("#ff4a4a", "#ff9a2e", "#ffe14a", "#4ad04a", "#4a9aff", "#a04aff")
    return "".join(
        f'<rect y="{5 + i * 50 / 6:.1f}" width="400" height="8.6" fill="{c}" opacity="0.85"/>'
        for i, c in enumerate(bands)
    )


def rainbow_tip():
    return (
        '<circle cx="60" cy="60" r="60" fill="url(#glow)"/>'
        + shape(star(60, 60, 40, 18), "url(#gold)", "#6b3300", 3)
        + f'<path d="{star(60, 60, 24, 11)}" fill="#fff" opacity="0.6"/>'
    )


# ---- The screen


def top_bar():
    return plank(560, 120) + '<path d="M24,60 H536" stroke="#ffcf4d" stroke-width="2" opacity="0.6"/>'


def outline(width, height, radius):
    return rounded(4, 4, width - 8, height - 8, radius, "none", "#fff", 6)


def arrow():
    """The direction of the game, clockwise; in a box of 64 × 64."""
    return symbol(
        '<path d="M12,40 A22,22 0 1 1 50,44" fill="none" stroke="#5d2a04" stroke-width="13"/>'
        '<path d="M12,40 A22,22 0 1 1 50,44" fill="none" stroke="#ffd84a" stroke-width="8"/>'
        + shape("M34,40 L62,34 L52,60 Z", "#ffd84a", "#5d2a04", 3)
    )


def round_button(sign, pressed=False):
    return draw.button(60, 66, "url(#green)", "#07380a", text(30, 38, 34, sign, "#fff", "#0c4a0e", 5), pressed)


def wide_button(words, pressed=False):
    return draw.button(230, 74, "url(#green)", "#07380a", text(115, 44, 30, words, "#fff", "#0c4a0e", 6), pressed)


def page_arrow(state, right):
    return scaled(0.7, draw.arrow(state, right))


def board(width, height):
    """Behind a popup: wood with clover in its corners."""
    leaf = "M0,0 Q-16,-6 -13,-18 Q-6,-26 0,-16 Q6,-26 13,-18 Q16,-6 0,0 Z"

    def clover(x, y):
        return (
            f'<g transform="translate({x} {y})">'
            + "".join(
                f'<path d="{leaf}" transform="rotate({turn})" fill="url(#green)" stroke="#07380a" stroke-width="2"/>'
                for turn in (0, 90, 180, 270)
            )
            + "</g>"
        )

    return (
        gradients(felt=("#1c7a44", "#0c5a30", "#06361c"))
        + plank(width, height)
        + rounded(22, 22, width - 44, height - 44, 12, "url(#felt)", "#2a1608", 4)
        + "".join(clover(x, y) for x in (26, width - 26) for y in (26, height - 26))
    )


def result(kind):
    """How a place ends; in a box of 56 × 56."""
    if kind == "all":
        return (
            '<g transform="translate(0 4) scale(0.56)">'
            + whole_pot("red")
            + '</g><g transform="translate(11 -4) scale(0.47)">'
            + crown()
            + "</g>"
        )
    if kind == "win":
        return '<g transform="translate(2 2) scale(0.82)">' + coin() + "</g>"
    if kind == "save":
        return (
            shape("M28,4 L50,12 V28 Q48,46 28,54 Q8,46 6,28 V12 Z", "url(#blue)", "#0b3f9c", 4)
            + '<path d="M17,28 L26,37 L41,18" fill="none" stroke="#fff" stroke-width="6" stroke-linecap="round"'
            ' stroke-linejoin="round"/>'
        )
    return (
        ball(28, 28, 24, "redBall", "#5c000c")
        + '<path d="M19,19 L37,37 M37,19 L19,37" stroke="#fff" stroke-width="7" stroke-linecap="round"/>'
    )


def row():
    return rounded(2, 2, 756, 68, 14, "#06361c", "#d9a43c", 2).replace("/>", ' fill-opacity="0.75"/>')


PICTURES = {
    COMMON + "player_bar/default_avatar.png": (96, 96, avatar),
    COMMON + "player_bar/crown/01.png": (72, 54, crown),
    COMMON + "player_items/chips.png": (64, 64, chips),
    COMMON + "player_items/pipe.png": (64, 64, pipe),
    COMMON + "player_items/beer.png": (64, 64, beer),
    COMMON + "player_items/coins.png": (64, 64, coins),
    COMMON + "rainbow/main.png": (400, 60, rainbow),
    "mini_game/rainbow_tip.png": (120, 120, rainbow_tip),
    "mini_game/heap.png": (100, 60, heap),
    "mini_game/plank.png": (250, 82, lambda: plank(250, 82)),
    "mini_game/halo.png": (160, 160, lambda: halo(160, 160)),
    "mini_game/ring.png": (80, 80, lambda: ring("#1c0d04", 11)),
    "mini_game/timer.png": (80, 80, lambda: ring("#fff", 7)),
    "mini_game/mask.png": (80, 80, lambda: '<circle cx="40" cy="40" r="40" fill="#fff"/>'),
    "mini_game/badge.png": (40, 40, badge),
    "mini_game/picks.png": (56, 56, lambda: shape(star(28, 29, 26, 15, 8), "url(#green)", "#07380a", 3)),
    "mini_game/star.png": (48, 48, lambda: shape(star(24, 25, 22, 10), "url(#gold)", "#6b3300", 3)),
    "mini_game/top_bar.png": (560, 120, top_bar),
    "mini_game/top_bar_frame.png": (560, 120, lambda: outline(560, 120, 16)),
    "mini_game/bottom_bar.png": (400, 84, lambda: plank(400, 84)),
    "mini_game/arrow.png": (64, 64, arrow),
    "mini_game/info.png": (60, 66, lambda: round_button("i")),
    "mini_game/info_pressed.png": (60, 66, lambda: round_button("i", True)),
    "mini_game/board.png": (840, 540, lambda: board(840, 540)),
    "mini_game/row.png": (760, 72, row),
    "mini_game/row_active.png": (
        760,
        72,
        lambda: rounded(2, 2, 756, 68, 14, "#d9a43c").replace("/>", ' fill-opacity="0.4"/>'),
    ),
    "mini_game/row_frame.png": (760, 72, lambda: outline(760, 72, 14)),
    "mini_game/column.png": (
        80,
        330,
        lambda: rounded(2, 2, 76, 326, 14, "#2a1608").replace("/>", ' fill-opacity="0.5"/>'),
    ),
}
for _color in COLORS:
    for _tag, _draw in ((1, pot_back), (2, pot_front)):
        PICTURES[f"{COMMON}pot/{_color}/{_tag:02}.png"] = (100, 100, lambda draw=_draw, color=_color: draw(color))
    PICTURES[f"{COMMON}pot_btns/{_color}.png"] = (100, 100, lambda color=_color: whole_pot(color))
    for _frame in range(1, 10):
        PICTURES[f"SCMG_vurivezuriVavur/animations/pot_explosion/{_color}/{_frame:02}.png"] = (
            140,
            140,
            lambda color=_color, frame=_frame: explosion(color, frame),
        )
    PICTURES[f"mini_game/body_{_color}.png"] = (130, 110, lambda color=_color: leprechaun_body(color))
    PICTURES[f"mini_game/head_{_color}.png"] = (130, 140, lambda color=_color: leprechaun_head(color))
    PICTURES[f"mini_game/arm_{_color}.png"] = (42, 76, lambda color=_color: leprechaun_arm(color))
for _name, (_fill, _body) in CARDS.items():
    PICTURES[f"{COMMON}cards/{_name}.png"] = (100, 140, lambda fill=_fill, body=_body: card(fill, body))
for _kind in ("all", "win", "save", "lose"):
    PICTURES[f"mini_game/result_{_kind}.png"] = (56, 56, lambda kind=_kind: result(kind))
for _words in ("CONTINUE", "OK"):
    for _pressed in (False, True):
        PICTURES[f"mini_game/{_words.lower()}{'_pressed' if _pressed else ''}.png"] = (
            230,
            74,
            lambda words=_words, pressed=_pressed: wide_button(words, pressed),
        )
for _side in (False, True):
    for _state in ("normal", "pressed", "disabled"):
        PICTURES[f"mini_game/{'next' if _side else 'previous'}_{_state}.png"] = (
            54,
            72,
            lambda state=_state, right=_side: page_arrow(state, right),
        )


def big_pot():
    """In a box of 420 × 420."""
    return (
        '<circle cx="210" cy="190" r="210" fill="url(#glow)"/><g transform="translate(50 50) scale(3.2)">'
        + whole_pot("red")
        + "</g>"
    )


LOADING = {
    "mini_game_loading/sparkle.png": (
        96,
        96,
        lambda: f'<circle cx="48" cy="48" r="46" fill="url(#glow)"/><path d="{star(48, 48, 46, 9, 4)}" fill="#fff"/>',
    ),
    "mini_game_loading/pot.png": (420, 420, big_pot),
    "mini_game_loading/title.png": (760, 150, lambda: title(380, 100, 104, "Pots of Gold")),
}


# ---- The room


def table():
    """A pub at night with a round table in its middle. Screens of all shapes show a part of it."""
    width, height = 1700, 900
    body = (
        gradients(
            wall=("#1c0d04", "#3d200a", "#7a4a1c"),
            felt=("#2a9a58", "#12683a", "#073c20"),
            board=("#a8703a", "#6b3d16", "#3d1f08"),
        )
        + f'<rect width="{width}" height="{height}" fill="url(#wall)"/>'
    )
    for x in range(10, width, 70):
        body += f'<path d="M{x},0 V{height}" stroke="#1c0d04" stroke-width="3" opacity="0.5"/>'
    for x, y in ((240, 220), (1460, 220), (410, 170), (1290, 170), (210, 550), (1490, 550)):
        body += f'<circle cx="{x}" cy="{y}" r="120" fill="url(#glow)" opacity="0.55"/>'
    return (
        width,
        height,
        (
            body
            + (
                '<ellipse cx="850" cy="466" rx="470" ry="292" fill="#1c0d04" opacity="0.6"/>'
                '<ellipse cx="850" cy="450" rx="460" ry="284" fill="url(#board)" stroke="url(#gold)" stroke-width="6"/>'
                '<ellipse cx="850" cy="448" rx="420" ry="250" fill="url(#felt)" stroke="#2a1608" stroke-width="6"/>'
                '<circle cx="850" cy="440" r="330" fill="url(#glow)" opacity="0.25"/>'
            )
        ),
    )


LEPRECHAUN = """# A player's leprechaun, behind his plank.
Node
  size 120 130
  timeline Default Timeline
    duration 1
  timeline Idle
    duration 2
    next Idle
  timeline Small Win
    duration 1.3
    next Idle
  timeline Big Win
    duration 1.3
    next Idle
  timeline Engry
    duration 1.3
    next Idle
  Node 1
    size 120 130
    Sprite
      frame mini_game/arm_{color}.png
      anchor 0.5 0.9
      position 27 52
      scale 0.68
      rotation 24
{left}
    Sprite
      frame mini_game/arm_{color}.png
      anchor 0.5 0.9
      position 93 52
      scale 0.68
      rotation -24
{right}
    Sprite
      frame mini_game/body_{color}.png
      position 60 32
      scale 0.68
    Sprite
      frame mini_game/head_{color}.png
      anchor 0.5 0.1
      position 60 44
      scale 0.62
{head}
end
"""


CARD = """# A card that lay in a pot turns round until it can be seen.
Node
  size 100 140
  timeline Default Timeline
    duration 0.5
  Sprite
    frame SCMG_vurivezuriVavur/main/common/cards/{name}.png
    position 50 70
    in Default Timeline
      scale
        0 0 1
        0.5 1 1 backOut
"""
VALUE = """  Node 1
    size 100 140
    Label
      font Fonts/LeagueSpartan-ExtraBold.otf
      fontSize 44
      strokeSize 4
      strokeColor 42 10 10
      position 50 {height}
"""


def moves(**timelines):
    lines = []
    for name, (prop, keys) in timelines.items():
        lines += [f"      in {name.replace('_', ' ')}", f"        {prop}"] + [f"          {key}" for key in keys]
    return "\n".join(lines)


def write_leprechauns():
    def arm(side):
        up, rest, out = -side * 150, side * 24, side * 60
        return moves(
            Idle=("rotation", [f"0 {rest}", f"1 {side * 34} sineInOut", f"2 {rest} sineInOut"]),
            Small_Win=(
                "rotation",
                [f"0 {rest}", f"0.3 {side * 140} backOut", f"1 {side * 140}", f"1.3 {rest} sineInOut"],
            ),
            Big_Win=(
                "rotation",
                [
                    f"0 {rest}",
                    f"0.2 {-up} backOut",
                    f"0.5 {-up - side * 30} sineInOut",
                    f"0.8 {-up} sineInOut",
                    f"1.3 {rest} sineInOut",
                ],
            ),
            Engry=("rotation", [f"0 {rest}", f"0.2 {out}", f"0.4 {rest}", f"0.6 {out}", f"0.8 {rest}", f"1.3 {rest}"]),
        )

    head = moves(
        Idle=("rotation", ["0 0", "0.5 4 sineInOut", "1.5 -4 sineInOut", "2 0 sineInOut"]),
        Small_Win=("rotation", ["0 0", "0.3 -9 sineInOut", "0.7 9 sineInOut", "1.3 0 sineInOut"]),
        Big_Win=(
            "scale",
            ["0 0.62", "0.25 0.72 backOut", "0.6 0.62 sineInOut", "0.9 0.7 sineInOut", "1.3 0.62 sineInOut"],
        ),
        Engry=("rotation", ["0 0", "0.1 12", "0.3 -12", "0.5 12", "0.7 -12", "0.9 6", "1.3 0"]),
    )
    for color in COLORS:
        path = os.path.join(DRAWN, PACK, f"SCMG_VurivezuriVavur_Leprechaun_{color.capitalize()}.ccbi")
        with open(path, "w") as layout:
            layout.write(LEPRECHAUN.format(color=color, left=arm(1), right=arm(-1), head=head))


def write_cards():
    for name in CARDS:
        path = os.path.join(DRAWN, PACK, f"SCMG_VurivezuriVavur_Card_{name.title()}.ccbi")
        value = {"mult": VALUE.format(height=40), "extra_pick": VALUE.format(height=80)}.get(name, "")
        with open(path, "w") as layout:
            layout.write(CARD.format(name=name) + value + "end\n")


def main():
    render(*table(), PACK + "mini_game_table.png")
    sheet(PACK + "mini_game", PICTURES, 2040)
    sheet(PACK + "mini_game_loading", LOADING, 1024)
    write_leprechauns()
    write_cards()


if __name__ == "__main__":
    main()
