#!/usr/bin/env python3
"""Draws what popups are made of: panels and ribbons of any size, buttons for every caption, switches and the icons
of the settings and of the support, on the sheet popups.png with its property list."""
import math

from draw import coin, rounded, shape, star, symbol, text
from draw_bars import long_button, person, round_button
from sheets import gradient, sheet


def panel():
    """To be stretched: the corners keep their size."""
    return (
        gradient("velvet", "#6a2cc0", "#3a1480", "#1d0848")
        + rounded(5, 5, 110, 150, 30, "url(#velvet)", "#3a1500", 10)
        + rounded(5, 5, 110, 150, 30, "none", "url(#gold)", 6)
        + rounded(12, 12, 96, 136, 24, "none", "rgba(255,214,120,0.35)", 2)
    )


def gold_plate():
    return (
        gradient("plate", "#fffbd8", "#ffd94a", "#f5a020")
        + rounded(4, 4, 82, 60, 20, "url(#plate)", "#5d2a04", 8)
        + rounded(4, 4, 82, 60, 20, "none", "url(#gold)", 4)
        + rounded(14, 11, 62, 14, 7, "rgba(255,255,255,0.5)")
    )


def pale_plate():
    return gradient("pale", "#ffffff", "#f4ecff", "#d8c8f4") + rounded(3, 3, 54, 38, 18, "url(#pale)", "#8a58d8", 4)


def field():
    return gradient("pit", "#0c0420", "#1d0b3f", "#2c1460") + rounded(2, 2, 52, 52, 16, "url(#pit)", "#8a58d8", 3)


def ribbon():
    """The title of a popup lies on it. Its middle can be stretched."""
    tails = "".join(
        f'<g transform="{turn}">' + shape("M4,24 H70 V76 H4 L20,50 Z", "url(#red)", "#4a0008", 4) + "</g>"
        for turn in ("", "translate(360 0) scale(-1 1)")
    )
    return (
        tails
        + shape("M44,66 L66,80 V62 Z M316,66 L294,80 V62 Z", "#4a0008", "#4a0008", 2)
        + rounded(44, 6, 272, 60, 10, "url(#red)", "#4a0008", 6)
        + rounded(44, 6, 272, 60, 10, "none", "url(#gold)", 4)
        + rounded(54, 12, 252, 16, 7, "rgba(255,255,255,0.28)")
    )


def framed(scene, title="", outline="none", at=(480, 98)):
    """A campaign's popup, 960 × 640: one of the scenes of motifs/ in a golden frame, below its title."""
    letters = text(*at, 62, title, outline, outline, 16, "Lobster Two") + text(
        *at, 62, title, "url(#gold)", "#5d2a04", 5, "Lobster Two"
    )
    return (
        960,
        640,
        (
            '<clipPath id="inside"><rect x="34" y="34" width="892" height="572" rx="36"/></clipPath>'
            + rounded(30, 30, 900, 580, 40, "#2a0c00", "#2a0c00", 16)
            + f'<g clip-path="url(#inside)"><g transform="translate(-88 0)">{scene}</g></g>'
            + rounded(30, 30, 900, 580, 40, "none", "url(#gold)", 9)
            + symbol(letters)
        ),
    )


COLORS = {"green": ("green", "#07380a"), "blue": ("blue", "#06246a"), "grey": ("stoneGrey", "#22202c")}


def plain_button(color, pressed=False):
    fill, outline = COLORS[color]
    return gradient("stoneGrey", "#c9c4d6", "#7d768f", "#4a445c") + long_button(230, 74, fill, outline, "", pressed)


def switch(on):
    knob = 84 if on else 32
    return (
        gradient("pit", "#0c0420", "#34186a")
        + rounded(4, 4, 108, 48, 24, "url(#green)" if on else "url(#pit)", "#3a1500", 7)
        + rounded(4, 4, 108, 48, 24, "none", "url(#gold)", 4)
        + text(40 if on else 76, 36, 22, "ON" if on else "OFF", "#fff", "#12062c", 4)
        + f'<circle cx="{knob}" cy="28" r="19" fill="url(#gold)" stroke="#5d2a04" stroke-width="3"/>'
        f'<ellipse cx="{knob}" cy="20" rx="10" ry="5" fill="#fff" opacity="0.6"/>'
    )


def icon(draw, color="blue", pressed=False):
    return f'<svg width="76" height="79" viewBox="0 0 54 56">{round_button(draw(), color, pressed)}</svg>'


def line(path, width=4):
    return (
        f'<path d="{path}" fill="none" stroke="#fff" stroke-width="{width}" stroke-linecap="round"'
        ' stroke-linejoin="round"/>'
    )


def face(mouth):
    eyes = "".join(f'<circle cx="{x}" cy="22" r="3.2" fill="#5d2a04"/>' for x in (20, 34))
    return (
        f'<circle cx="27" cy="27" r="17" fill="url(#yellowBall)" stroke="#a86a00" stroke-width="2"/>{eyes}'
        f'<path d="{mouth}" fill="none" stroke="#5d2a04" stroke-width="3" stroke-linecap="round"/>'
    )


ICONS = {
    "share/network": (lambda: person("#fff"), "blue"),
    "share/message": (lambda: line("M22,15 L19,38 M35,15 L32,38 M15,22 H39 M14,31 H38"), "blue"),
    "share/mail": (
        lambda: rounded(14, 18, 26, 18, 3, "#fff")
        + '<path d="M15,20 L27,29 L39,20" fill="none" stroke="#0a5fd0" stroke-width="2.5"/>',
        "red",
    ),
    "share/sms": (lambda: shape("M14,16 H40 V33 H27 L19,40 V33 H14 Z", "#fff", "#fff", 3), "green"),
    "share/phone": (lambda: line("M18,16 Q16,34 36,38", 7) + line("M18,16 L20,20 M36,38 L32,36", 10), "green"),
    "share/native": (lambda: line("M27,33 V14 M20,20 L27,13 L34,20 M15,28 V39 H39 V28"), "purpleBall"),
    "rate/bad": (lambda: face("M19,35 Q27,27 35,35"), "purpleBall"),
    "rate/normal": (lambda: face("M19,32 H35"), "purpleBall"),
    "rate/good": (lambda: face("M18,30 Q27,41 36,30"), "purpleBall"),
    "memory": (
        lambda: rounded(16, 15, 22, 24, 3, "#fff")
        + "".join(line(f"M{x},15 V11 M{x},39 V43", 3) for x in (20, 27, 34))
        + rounded(21, 21, 12, 12, 2, "#0a5fd0"),
        "blue",
    ),
    "hints": (lambda: text(27, 38, 32, "?", "#fff", "#fff", 0), "blue"),
    "arrow_left": (lambda: line("M31,15 L20,27 L31,39", 6), "red"),
    "arrow_right": (lambda: line("M23,15 L34,27 L23,39", 6), "red"),
}


def mark(valid):
    if valid:
        return shape("M8,22 L17,31 L34,9", "none", "#07380a", 11) + shape(
            "M8,22 L17,31 L34,9", "none", "url(#green)", 7
        )
    return shape("M9,9 L31,31 M31,9 L9,31", "none", "#4a0008", 11) + shape(
        "M9,9 L31,31 M31,9 L9,31", "none", "url(#red)", 7
    )


ISSUES = {"technical": "#2d8cf0", "graphical": "#c02aa8", "financial": "#35a51f", "other": "#e08a1a"}


def issue_frame(kind):
    return (
        gradient("board", "#5a2aa0", "#26104e")
        + rounded(4, 4, 332, 102, 18, "url(#board)", "#1a0838", 8)
        + rounded(4, 4, 332, 102, 18, "none", ISSUES[kind], 4)
    )


def issue_icon(kind):
    drawings = {
        "technical": (
            lambda: shape(star(32, 32, 24, 18, 10), "#e8eef8", "#2b2f3c", 3)
            + '<circle cx="32" cy="32" r="8" fill="#2d8cf0" stroke="#2b2f3c" stroke-width="3"/>'
        ),
        "graphical": (
            lambda: rounded(8, 12, 48, 40, 5, "#9be8ff", "#3a0446", 3)
            + shape("M11,48 L26,28 L37,42 L43,35 L53,48 Z", "url(#green)", "#0b4d0c", 2)
            + '<circle cx="44" cy="22" r="5" fill="#ffd93a"/>'
        ),
        "financial": coin,
        "other": (
            lambda: '<circle cx="32" cy="32" r="25" fill="url(#yellowBall)" stroke="#6b3300" stroke-width="3"/>'
            + text(32, 47, 42, "?", "#fff", "#6b3300", 5)
        ),
    }
    return symbol(drawings[kind]())


def treasure():
    """A heap of coins."""
    places = [(x * 26 + row * 13, 92 - row * 20) for row in range(5) for x in range(7 - row)]
    return symbol(
        "".join(
            f'<svg x="{x + 4}" y="{y}" width="46" height="46" viewBox="0 0 64 64">{coin()}</svg>' for x, y in places
        )
    )


def free_spins():
    """The badge of free rounds: a lit wheel of light behind the two words."""
    lamps = "".join(
        f'<circle cx="{110 + 66 * math.cos(a):.1f}" cy="{84 + 66 * math.sin(a):.1f}" r="5" fill="url(#bulbOn)"'
        ' stroke="#8a4a00" stroke-width="1.5"/>'
        for a in (math.tau * i / 14 for i in range(14))
    )
    beams = "".join(
        f'<path d="M110,84 L{110 + 58 * math.cos(a):.1f},{84 + 58 * math.sin(a):.1f}'
        f' L{110 + 58 * math.cos(a + 0.22):.1f},{84 + 58 * math.sin(a + 0.22):.1f} Z" fill="#fff" opacity="0.22"/>'
        for a in (math.tau * i / 14 for i in range(14))
    )
    return gradient("disc", "#ff7ad8", "#b02ae0", "#4a0f9c") + symbol(
        '<circle cx="110" cy="84" r="77" fill="#5d2a04"/><circle cx="110" cy="84" r="74" fill="url(#gold)"/>'
        '<circle cx="110" cy="84" r="58" fill="url(#disc)" stroke="#5d2a04" stroke-width="3"/>'
        + beams
        + lamps
        + text(110, 84, 58, "FREE", "#2a0446", "#2a0446", 17)
        + text(110, 84, 58, "FREE", "url(#gold)", "#7a2c00", 5)
        + text(110, 132, 50, "SPINS", "#2a0446", "#2a0446", 17)
        + text(110, 132, 50, "SPINS", "#fff", "#7a1fb0", 4)
    )


PICTURES = {
    "common_popup/panel.png": (120, 160, panel),
    "common_popup/field.png": (56, 56, field),
    "common_popup/pale.png": (60, 44, pale_plate),
    "common_popup/gold.png": (90, 68, gold_plate),
    "common_popup/ribbon.png": (360, 84, ribbon),
    "common_popup/underline.png": (120, 4, lambda: rounded(0, 0, 120, 4, 2, "#ffe9a8")),
    "common_popup/switch_on.png": (116, 56, lambda: switch(True)),
    "common_popup/switch_off.png": (116, 56, lambda: switch(False)),
    "common_popup/valid.png": (42, 40, lambda: mark(True)),
    "common_popup/error.png": (40, 40, lambda: mark(False)),
    "common_popup/treasure.png": (220, 150, treasure),
    "common_popup/free_spins.png": (220, 172, free_spins),
    "common_popup/grey.png": (230, 74, lambda: plain_button("grey")),
}
for _color in ("green", "blue"):
    PICTURES[f"common_popup/{_color}.png"] = (230, 74, lambda color=_color: plain_button(color))
    PICTURES[f"common_popup/{_color}_pressed.png"] = (230, 74, lambda color=_color: plain_button(color, True))
for _name, (_draw, _color) in ICONS.items():
    PICTURES[f"common_popup/{_name}.png"] = (76, 79, lambda draw=_draw, color=_color: icon(draw, color))
    PICTURES[f"common_popup/{_name}_pressed.png"] = (76, 79, lambda draw=_draw, color=_color: icon(draw, color, True))
for _kind in ISSUES:
    PICTURES[f"support/frame_{_kind}.png"] = (340, 110, lambda kind=_kind: issue_frame(kind))
    PICTURES[f"support/icon_{_kind}.png"] = (64, 64, lambda kind=_kind: issue_icon(kind))


if __name__ == "__main__":
    sheet("popups", PICTURES, 1024)
