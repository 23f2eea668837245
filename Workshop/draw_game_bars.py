#!/usr/bin/env python3
"""Draws what the bars of a game are made of: the sheet game_bars.png with its property list."""
from draw import ball, bell, crown, diamond, rounded, seven, shape, star, symbol, text, wild
from draw_bars import gradients, groove, round_button
from sheets import sheet

FACES = {"green": "#07380a", "red": "#4a0008", "blue": "#0a1a4a", "purple": "#1c0442", "grey": "#22202a"}
COLORS = gradients(purple=("#c98aff", "#7b2fd0", "#34107a"), grey=("#a7a3b5", "#6b6778", "#3c3946"))


def button(width, height, face, body, pressed=False, radius=16):
    drop = 4 if pressed else 0
    return (
        COLORS
        + rounded(3, 8, width - 6, height - 10, radius, FACES[face])
        + f'<g transform="translate(0 {drop})">'
        + rounded(
            3, 3, width - 6, height - 12, radius, f"url(#{face})", "url(#gold)" if face != "grey" else "#cfcbd8", 4
        )
        + rounded(10, 7, width - 20, (height - 12) * 0.34, radius * 0.6, "url(#shine)")
        + body
        + "</g>"
    )


def words(x, y, size, label, face):
    return text(x, y, size, label, "#fff", FACES[face], size * 0.22)


def two_lines(width, height, first, second, face, size=19):
    middle = height / 2 - 4
    return words(width / 2, middle - 1, size, first, face) + words(width / 2, middle + size, size, second, face)


def states(name, width, height, face, body):
    """The button, pressed and disabled. `body` gets the colour of its face."""
    return {
        f"{name}.png": (width, height, lambda: button(width, height, face, body(face))),
        f"{name}_pressed.png": (width, height, lambda: button(width, height, face, body(face), True)),
        f"{name}_disabled.png": (width, height, lambda: button(width, height, "grey", body("grey"))),
    }


def sign(width, height, plus):
    x, y = width / 2, height / 2 - 4
    bars = rounded(x - 10, y - 3.5, 20, 7, 2, "#fff") + (rounded(x - 3.5, y - 10, 7, 20, 2, "#fff") if plus else "")
    return bars


def table(face):
    """A pay table: what comes how often pays how much."""
    rows = "".join(
        f'<path d="{star(24, y, 7, 3.4)}" fill="#ffe27a"/>' + rounded(35, y - 3, width, 6, 2, "#fff")
        for y, width in ((18, 16), (34, 22))
    )
    return rows


def strip():
    """A slice of the bar, to be stretched."""
    return (
        gradients(night=("#6a35b4", "#2d1260", "#150732"))
        + '<rect width="32" height="107" fill="url(#night)"/><rect width="32" height="5" fill="url(#gold)"/><rect y="6"'
        ' width="32" height="3" fill="rgba(255,255,255,0.25)"/>'
    )


def handle(left, pressed=False, disabled=False):
    """What a panel is pulled out by, on its inner side."""
    face = "grey" if disabled else "purple"
    path = "M0,4 H26 Q42,6 42,24 V107 H0 Z" if left else "M44,4 H18 Q2,6 2,24 V107 H44 Z"
    return (
        COLORS
        + shape(path, f"url(#{face})", "#ffd84a", 4)
        + (shape(path, "rgba(0,0,0,0.3)", "none", 0) if pressed else "")
    )


def arrows(left):
    turn = "" if left else 'transform="translate(28 0) scale(-1 1)"'
    return (
        f"<g {turn}>"
        + "".join(shape(f"M{x + 10},4 L{x},16 L{x + 10},28", "none", "#ffe27a", 5) for x in (4, 14))
        + "</g>"
    )


def shadow(left):
    stops = ("0", "0.7") if left else ("0.7", "0")
    return (
        '<linearGradient id="shade">'
        + "".join(f'<stop offset="{i}" stop-color="#000" stop-opacity="{s}"/>' for i, s in enumerate(reversed(stops)))
        + '</linearGradient><rect width="32" height="107" fill="url(#shade)"/>'
    )


def check_box():
    return rounded(3, 3, 38, 38, 8, "#140732", "url(#gold)", 4)


def check_mark():
    return symbol(
        shape("M8,24 L20,36 L42,8", "none", "#0c4a0e", 14) + shape("M8,24 L20,36 L42,8", "none", "#8cf05a", 8)
    )


def house(pressed=False):
    return round_button(
        shape("M27,10 L42,24 H38 V38 H16 V24 H12 Z", "#fff", "none", 0) + rounded(23, 27, 8, 11, 1, "#8f0010"),
        "red",
        pressed,
    )


def stamp(draw_symbol):
    """What a banner shows of its occasion."""
    return (
        rounded(3, 3, 64, 64, 12, "url(#purpleBall)", "url(#gold)", 4)
        + f'<svg x="7" y="7" width="56" height="56" viewBox="0 0 130 130">{draw_symbol()}</svg>'
    )


def bubble():
    """A notice whose tip points down at what it is about."""
    path = "M22,4 H336 Q354,4 354,22 V62 Q354,80 336,80 H200 L179,106 L158,80 H22 Q4,80 4,62 V22 Q4,4 22,4 Z"
    return COLORS + shape(path, "url(#purple)", "url(#gold)", 5) + rounded(14, 10, 330, 24, 12, "url(#shine)")


def drop():
    """A panel that hangs from the top bar."""
    return rounded(3, -14, 74, 91, 16, "#1d0b3f", "url(#gold)", 5)


def jackpot(lit):
    bulbs = "".join(
        ball(x, y, 5, "bulbOn" if (i + lit) % 2 else "bulbOff", "#5d2a04")
        for i, (x, y) in enumerate([(x, 10) for x in range(16, 320, 24)] + [(x, 114) for x in range(304, 0, -24)])
    )
    return (
        COLORS
        + rounded(3, 3, 314, 118, 16, "url(#red)", "url(#gold)", 5)
        + rounded(16, 20, 288, 84, 10, "#3a0510")
        + bulbs
    )


PICTURES = {
    "game_bar/background.png": (32, 107, strip),
    "game_bar/field.png": (160, 48, lambda: groove(160, 48)),
    "game_bar/win.png": (230, 60, lambda: groove(230, 60)),
    **states("game_bar/minus", 44, 52, "blue", lambda face: sign(44, 52, False)),
    **states("game_bar/plus", 44, 52, "blue", lambda face: sign(44, 52, True)),
    **states("game_bar/pay_table", 70, 62, "blue", table),
    **states("game_bar/max_bet", 90, 72, "purple", lambda face: two_lines(90, 72, "MAX", "BET", face)),
    **states("game_bar/auto", 112, 50, "blue", lambda face: ""),
    **states("game_bar/spin", 150, 92, "green", lambda face: words(75, 55, 36, "SPIN", face)),
    "top_bar/lobby.png": (54, 56, house),
    "top_bar/lobby_pressed.png": (54, 56, lambda: house(True)),
    # What drops from the top bar, or tells of a limit
    "top_bar/drop.png": (80, 80, drop),
    "top_bar/extraXpInfolabel_back.png": (400, 80, lambda: rounded(3, 3, 394, 74, 37, "#1d0b3f", "url(#gold)", 5)),
    "top_bar/_old_res/bottom_bar_notification_popup_bg_with_dollar_sign.png": (358, 110, bubble),
    "jackpot/winnerLayer/bg/1.png": (320, 124, lambda: jackpot(0)),
    "jackpot/winnerLayer/bg/2.png": (320, 124, lambda: jackpot(1)),
    "jackpot/winnerLayer/avatar_placeholder.png": (70, 70, lambda: stamp(crown)),
    # What slides over the bar on phones
    "gameControlBar_phone/bg.png": (32, 107, strip),
    "gameControlBar_phone/box.png": (105, 91, lambda: rounded(2, 2, 101, 87, 12, "#1d0b3f", "url(#gold)", 3)),
    "gameControlBar_phone/minus.png": (24, 24, lambda: rounded(2, 8, 20, 8, 2, "#fff")),
    "gameControlBar_phone/plus.png": (
        24,
        24,
        lambda: rounded(2, 8, 20, 8, 2, "#fff") + rounded(8, 2, 8, 20, 2, "#fff"),
    ),
    "gameControlBar_phone/arrows/left.png": (28, 32, lambda: arrows(True)),
    "gameControlBar_phone/arrows/right.png": (28, 32, lambda: arrows(False)),
    "gameControlBar_phone/fastplay/checkbox.png": (44, 44, check_box),
    "gameControlBar_phone/fastplay/checkmark.png": (50, 46, check_mark),
    "gameControlBar_phone/fastplay/shadow.png": (32, 107, lambda: shadow(True)),
    "gameControlBar_phone/autoplay/shadow.png": (32, 107, lambda: shadow(False)),
    "gameControlBar_phone/fastplay/openClose/normal.png": (44, 107, lambda: handle(True)),
    "gameControlBar_phone/fastplay/openClose/pressed.png": (44, 107, lambda: handle(True, pressed=True)),
    "gameControlBar_phone/fastplay/openClose/disabled.png": (44, 107, lambda: handle(True, disabled=True)),
    "gameControlBar_phone/autoplay/openClose/normal.png": (44, 107, lambda: handle(False)),
    "gameControlBar_phone/autoplay/openClose/pressed.png": (44, 107, lambda: handle(False, pressed=True)),
}
for _folder, _width, _height, _face in (("smallBlue", 48, 37, "blue"), ("green", 99, 91, "green")):
    for _state, _look, _pressed in (("normal", _face, False), ("pressed", _face, True), ("disabled", "grey", False)):
        PICTURES[f"gameControlBar_phone/buttons/{_folder}/{_state}.png"] = (
            _width,
            _height,
            lambda size=(_width, _height), look=_look, down=_pressed: button(*size, look, "", down, 10),
        )
for _occasion, _symbol in (
    ("UnlockedGame", seven),
    ("qInARow", bell),
    ("Bonus", diamond),
    ("FreeSpins", wild),
    ("Custom", crown),
    ("Unknown", crown),
):
    PICTURES[f"template_publish_{_occasion}.png"] = (70, 70, lambda draw_symbol=_symbol: stamp(draw_symbol))
PICTURES.update(states("ticker/button", 200, 58, "green", lambda face: ""))
PICTURES["ticker/level.png"] = (
    150,
    150,
    lambda: symbol(
        shape(star(75, 78, 70, 42), "url(#gold)", "#6b3300", 6)
        + shape(star(75, 78, 54, 33), "url(#purpleBall)", "#2c0452", 4)
    ),
)


if __name__ == "__main__":
    sheet("game_bars", PICTURES, 1024)
