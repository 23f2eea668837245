#!/usr/bin/env python3
"""Draws the card bonus that several machines share: the sheet bonus_cards.png with its property list, the table
bonus_cards_table.png, and the layouts that repeat themselves. Then pngquant makes the pictures small."""
import math

from draw import at, rounded, shape, star, symbol
from motifs import eyes, on_circle
from sheets import CONTENT, gradients, render, sheet, shrink

INK = "#2a0c14"
CARD = 104, 138
NEEDED, VALUES = 3, 4  # cards of one value, and values in a step


# ---- The court, each in a box of 130 × 130


def bust(robe, collar=""):
    return shape("M10,128 Q14,94 44,90 H86 Q116,94 120,128 Z", robe, INK, 4) + collar


def face(y=64):
    return f'<ellipse cx="65" cy="{y}" rx="29" ry="31" fill="url(#skin)" stroke="{INK}" stroke-width="4"/>'


def cheeks(y):
    return (
        f'<circle cx="46" cy="{y}" r="6" fill="#ff7a6a" opacity="0.5"/><circle cx="84" cy="{y}" r="6" fill="#ff7a6a"'
        ' opacity="0.5"/>'
    )


def crown(top=4, color="url(#red)"):
    gems = "".join(
        f'<circle cx="{x}" cy="{top + 33}" r="4.5" fill="{fill}" stroke="{INK}" stroke-width="2"/>'
        for x, fill in ((46, "url(#blue)"), (65, "url(#redBall)"), (84, "url(#blue)"))
    )
    return (
        shape(f"M36,{top + 38} Q32,{top + 14} 65,{top + 8} Q98,{top + 14} 94,{top + 38} Z", color, INK, 3)
        + shape(
            (
                f"M32,{top + 42} L25,{top + 6} L47,{top + 22} L65,{top - 2} L83,{top + 22} L105,{top + 6}"
                f" L98,{top + 42} Q65,{top + 34} 32,{top + 42} Z"
            ),
            "url(#gold)",
            INK,
            4,
        )
        + gems
        + "".join(
            f'<circle cx="{x}" cy="{y}" r="5" fill="url(#gold)" stroke="{INK}" stroke-width="3"/>'
            for x, y in ((25, top + 5), (65, top - 1), (105, top + 5))
        )
    )


SKIN = {"skin": ("#ffe6cc", "#ffc9a0", "#e0986a")}


def king():
    ermine = shape("M30,98 Q65,124 100,98 L108,112 Q65,142 22,112 Z", "#fff8ee", INK, 3) + "".join(
        f'<path d="M{x},{y} v8" stroke="{INK}" stroke-width="4" stroke-linecap="round"/>'
        for x, y in ((38, 109), (54, 116), (76, 116), (92, 109))
    )
    return gradients(beard=("#ffffff", "#efe4dc", "#b8a6a0"), **SKIN) + symbol(
        bust("url(#red)", ermine)
        + face()
        + shape("M35,58 Q28,106 65,116 Q102,106 95,58 Q92,80 65,78 Q38,80 35,58 Z", "url(#beard)", INK, 4)
        + cheeks(74)
        + eyes((52, 60), (78, 60))
        + '<path d="M44,50 Q52,44 60,50 M70,50 Q78,44 86,50" fill="none" stroke="#a89890" stroke-width="5"'
        ' stroke-linecap="round"/>'
        + '<ellipse cx="65" cy="72" rx="6" ry="5" fill="#f0a070"/>'
        + shape("M65,80 Q50,72 40,82 Q50,94 65,86 Q80,94 90,82 Q80,72 65,80 Z", "url(#beard)", INK, 3)
        + '<path d="M58,94 Q65,100 72,94" fill="none" stroke="#a8303a" stroke-width="4" stroke-linecap="round"/>'
        + crown()
    )


def queen():
    return gradients(hair=("#ffb05a", "#d0601a", "#6b2408"), gown=("#d9a0ff", "#8a2cd0", "#3a0a70"), **SKIN) + symbol(
        shape("M34,44 Q6,70 18,110 Q36,122 46,104 L84,104 Q94,122 112,110 Q124,70 96,44 Z", "url(#hair)", INK, 4)
        + bust("url(#gown)", shape("M42,92 Q65,120 88,92 L80,88 H50 Z", "url(#skin)", INK, 3))
        + face(66)
        + shape("M36,58 Q40,34 65,34 Q90,34 94,58 Q80,54 70,42 Q56,56 36,58 Z", "url(#hair)", INK, 3)
        + cheeks(78)
        + eyes((53, 66), (77, 66))
        + '<path d="M44,62 L40,58 M47,58 L44,53 M86,62 L90,58 M83,58 L86,53" stroke="#2a0c14" stroke-width="3"'
        ' stroke-linecap="round"/>'
        + shape("M57,84 Q62,80 65,83 Q68,80 73,84 Q65,93 57,84 Z", "url(#redBall)", "#7a0010", 2)
        + "".join(
            f'<circle cx="{x}" cy="102" r="4.5" fill="#fff" stroke="#8a7ab0" stroke-width="2"/>'
            for x in (50, 60, 70, 80)
        )
        + at(65, 40, 0.62, crown(20, "url(#gown)"))
    )


def knave():
    return gradients(
        locks=("#fff3a0", "#f0b42a", "#a8640a"),
        cap=("#8ad8ff", "#1a78d0", "#0a2a70"),
        plume=("#ffffff", "#ffe0e6", "#ff8aa0"),
        **SKIN,
    ) + symbol(
        bust("url(#cap)", shape("M34,94 L50,112 L65,98 L80,112 L96,94 L86,86 H44 Z", "#fffaf0", INK, 3))
        + shape("M34,50 Q18,72 28,98 Q44,100 46,82 L84,82 Q86,100 102,98 Q112,72 96,50 Z", "url(#locks)", INK, 4)
        + face(66)
        + shape("M36,60 Q38,42 65,42 Q92,42 94,60 Q78,56 65,50 Q52,56 36,60 Z", "url(#locks)", INK, 3)
        + cheeks(78)
        + eyes((53, 66), (77, 66))
        + '<path d="M56,82 Q65,92 74,82" fill="none" stroke="#a8303a" stroke-width="4" stroke-linecap="round"/>'
        + shape("M24,46 Q30,14 66,16 Q104,14 106,46 Q65,30 24,46 Z", "url(#cap)", INK, 4)
        + shape("M22,48 Q65,28 108,48 L104,56 Q65,40 26,56 Z", "url(#gold)", INK, 3)
        + shape("M84,34 Q84,4 120,2 Q112,14 122,20 Q108,22 110,32 Q98,28 92,40 Z", "url(#plume)", INK, 3)
    )


def joker():
    points = "".join(
        shape(path, fill, INK, 4)
        for path, fill in (
            ("M40,54 Q34,18 6,30 Q2,38 8,52 Q18,44 34,66 Z", "url(#red)"),
            ("M90,54 Q96,18 124,30 Q128,38 122,52 Q112,44 96,66 Z", "url(#green)"),
            ("M40,52 Q44,6 65,2 Q86,6 90,52 Q65,40 40,52 Z", "url(#purpleBall)"),
        )
    )
    bells = "".join(
        f'<circle cx="{x}" cy="{y}" r="7" fill="url(#gold)" stroke="{INK}" stroke-width="3"/>'
        for x, y in ((8, 54), (122, 54), (65, 4))
    )
    ruff = "".join(
        shape(
            f"M65,96 L{on_circle(65, 92, (58, 36), a - 0.19)} L{on_circle(65, 92, (58, 36), a + 0.19)} Z",
            ("url(#gold)", "url(#red)", "url(#green)")[i % 3],
            INK,
            3,
        )
        for i, a in enumerate(math.radians(d) for d in range(6, 180, 24))
    )
    return gradients(skin=("#fffdf6", "#f4e6da", "#d0b4a4")) + symbol(
        ruff
        + points
        + face(72)
        + '<circle cx="44" cy="82" r="7" fill="#ff5a5a" opacity="0.7"/><circle cx="86" cy="82" r="7" fill="#ff5a5a"'
        ' opacity="0.7"/>'
        + shape(star(52, 68, 11, 4, 4) + star(78, 68, 11, 4, 4), "#6a3ac0", "none", 0)
        + eyes((52, 68), (78, 68), radius=5)
        + '<circle cx="65" cy="76" r="6" fill="url(#redBall)" stroke="#7a0010" stroke-width="2"/>'
        + shape("M46,84 Q65,110 84,84 Q65,94 46,84 Z", "#a8142a", "#5c000c", 3)
        + bells
    )


# ---- Cards


def pip(path, x, y, scale, fill):
    return f'<path d="{path}" transform="translate({x} {y}) scale({scale})" fill="{fill}"/>'


HEART = "M0,26 Q-26,6 -22,-10 Q-12,-26 0,-10 Q12,-26 22,-10 Q26,6 0,26 Z"
SPADE = "M0,-26 Q26,-4 22,10 Q12,22 3,12 L9,27 H-9 L-3,12 Q-12,22 -22,10 Q-26,-4 0,-26 Z"


def back():
    width, height = CARD
    lattice = "".join(
        f'<path d="M{x},{y - 9} L{x + 7},{y} L{x},{y + 9} L{x - 7},{y} Z"/>'
        for i, y in enumerate(range(24, height - 14, 11))
        for x in range(22 + i % 2 * 8, width - 14, 16)
    )
    return (
        gradients(velvet=("#d0203a", "#8a0a24", "#4a0414"))
        + rounded(3, 3, width - 6, height - 6, 11, "#fffaf0", INK, 3)
        + rounded(10, 10, width - 20, height - 20, 7, "url(#velvet)", "url(#gold)", 3)
        + f'<g fill="#ffd84a" opacity="0.28">{lattice}</g>'
        + '<circle cx="52" cy="69" r="28" fill="url(#velvet)" stroke="url(#gold)" stroke-width="4"/>'
        + at(52, 71, 0.36, crown(42))
    )


def front(motif, fill, sign):
    """The value stands in the lower part."""
    width, height = CARD
    name = f"paper{motif.__name__}"
    return (
        gradients(**{name: ("#fffefa", "#fff4dc", "#f0d8a8")})
        + rounded(3, 3, width - 6, height - 6, 11, f"url(#{name})", INK, 3)
        + rounded(9, 9, width - 18, height - 18, 7, "none", fill, 2.5)
        + at(52, 50, 0.6, motif())
        + pip(sign, 18, 21, 0.32, fill)
        + pip(sign, 86, 21, 0.32, fill)
        + rounded(14, 92, width - 28, 34, 8, fill)
        + rounded(14, 92, width - 28, 15, 8, "#fff", opacity=0.2)
    )


def contour():
    """Flames around a card, 40 wider and higher."""
    width, height = CARD[0] + 40, CARD[1] + 40
    tongues = ""
    for side, (length, turn) in enumerate(((width - 40, 0), (height - 40, 90), (width - 40, 180), (height - 40, 270))):
        x, y = ((20, 20), (width - 20, 20), (width - 20, height - 20), (20, height - 20))[side]
        flames = "".join(
            f"M{i},2 Q{i + 3},{-8 - i * 7 % 9} {i + 9},{-13 - i * 5 % 7} Q{i + 9},-6 {i + 15},2 Z "
            for i in range(0, length - 10, 12)
        )
        tongues += f'<path d="{flames}" transform="translate({x} {y}) rotate({turn})"/>'
    frame = rounded(21, 21, width - 42, height - 42, 12, "none", "{}", "{}")
    return (
        gradients(blaze=("#fff3a0", "#ffb21e", "#f0441a"))
        + '<filter id="heat" x="-20%" y="-20%" width="140%" height="140%"><feGaussianBlur stdDeviation="5"/></filter>'
        + f'<g filter="url(#heat)">{frame.format("#ff7a1a", 14)}</g><g fill="url(#blaze)" opacity="0.95">{tongues}</g>'
        + frame.format("#fff3b0", 5)
        + frame.format("url(#gold)", 3)
    )


def lamp(lit):
    if not lit:
        return (
            '<circle cx="17" cy="17" r="12" fill="#0c2a1c" stroke="#5d7a3a" stroke-width="3"/>'
            '<path d="M10,13 Q17,7 24,13" stroke="#fff" stroke-width="2" opacity="0.2" fill="none"/>'
        )
    return (
        '<circle cx="17" cy="17" r="17" fill="url(#glow)"/><circle cx="17" cy="17" r="12" fill="url(#bulbOn)"'
        ' stroke="#b96a08" stroke-width="3"/>'
    ) + shape(star(17, 17, 8, 3.6), "#e0540a", "none", 0)


def panel(width, height):
    """Velvet with a golden rim."""
    name = f"baize{width}"
    corners = "".join(
        f'<circle cx="{x}" cy="{y}" r="6" fill="url(#gold)" stroke="#5d2a04" stroke-width="2"/>'
        for x in (15, width - 15)
        for y in (15, height - 15)
    )
    return (
        gradients(**{name: ("#1c6a44", "#0a3c26", "#042014")})
        + rounded(4, 4, width - 8, height - 8, 16, f"url(#{name})", "#3a1a04", 8)
        + rounded(4, 4, width - 8, height - 8, 16, "none", "url(#gold)", 4)
        + corners
    )


def banner():
    width = 560
    return (
        gradients(silk=("#f0384a", "#a80a24", "#5c0414"), fold=("#8a0a1c", "#3a0410"))
        + "".join(
            f'<g transform="{turn}">' + shape("M4,26 H84 V84 H4 L24,55 Z", "url(#fold)", INK, 4) + "</g>"
            for turn in ("", f"translate({width} 0) scale(-1 1)")
        )
        + rounded(46, 6, width - 92, 64, 12, "url(#silk)", INK, 5)
        + rounded(54, 12, width - 108, 52, 9, "none", "url(#gold)", 3)
        + rounded(60, 15, width - 120, 18, 8, "#fff", opacity=0.12)
    )


def arrow():
    return shape("M6,26 H30 V10 L62,36 L30,62 V46 H6 Z", "url(#gold)", "#5d2a04", 4)


def table():
    """Green cloth on dark wood, in the light of a lamp."""
    damask = "".join(
        f'<path d="M{x},{y - 20} Q{x + 14},{y - 6} {x},{y + 10} Q{x - 14},{y - 6} {x},{y - 20} Z M{x},{y + 10}'
        f' V{y + 22}"/>'
        for i, y in enumerate(range(0, 200, 44))
        for x in range(10 + i % 2 * 30, 1136, 60)
    )
    return (
        gradients(wall=("#3a0a1c", "#6b1430"), wood=("#a8582a", "#6b2c10", "#3a1406"))
        + '<radialGradient id="cloth" cx="0.5" cy="0.42" r="0.72"><stop offset="0" stop-color="#2ca868"/>'
        '<stop offset="0.55" stop-color="#12704a"/><stop offset="1" stop-color="#043420"/></radialGradient>'
        '<rect width="1136" height="640" fill="url(#wall)"/>'
        + f'<g fill="#ff9ab0" stroke="#ff9ab0" stroke-width="2" opacity="0.09">{damask}</g>'
        + '<path d="M-60,660 V200 Q568,40 1196,200 V660 Z" fill="url(#wood)" stroke="#1c0602" stroke-width="5"/>'
        '<path d="M-60,660 V232 Q568,74 1196,232 V660 Z" fill="url(#cloth)" stroke="url(#gold)" stroke-width="5"/>'
        '<path d="M-60,660 V250 Q568,94 1196,250 V660 Z" fill="none" stroke="#fff" stroke-width="2" opacity="0.16"/>'
        '<ellipse cx="568" cy="330" rx="480" ry="240" fill="url(#glow)" opacity="0.2"/>'
    )


PICTURES = {
    "back": (*CARD, back),
    "front_1": (*CARD, lambda: front(queen, "#1a8a4a", HEART)),
    "front_2": (*CARD, lambda: front(joker, "#7a2cc0", SPADE)),
    "front_3": (*CARD, lambda: front(king, "#c2182c", HEART)),
    "contour": (CARD[0] + 40, CARD[1] + 40, contour),
    "lamp": (34, 34, lambda: lamp(False)),
    "lamp_lit": (34, 34, lambda: lamp(True)),
    "prices": (256, 400, lambda: panel(256, 400)),
    "result": (232, 132, lambda: panel(232, 132)),
    "banner": (560, 88, banner),
    "arrow": (68, 72, arrow),
}


# ---- Layouts


def write(name, comment, body):
    with open(f"{CONTENT}/Layouts/Bonus/{name}.ccbi", "w") as file:
        file.write(f"# {comment}; written by draw_bonus_cards.py.\n{body}end\n")


def buttons():
    places = [(339 + column * 118, 312 - row * 148) for row in range(3) for column in range(4)]
    return "Menu\n" + "".join(
        f"  SpriteMenuItem {i + 1}\n    normal bonus_cards/back.png\n    anchor 0 0\n    position {x} {y}\n"
        for i, (x, y) in enumerate(places)
    )


def lamps():
    """A row for each value, the best one on top."""
    body = "Node\n"
    for number in range(NEEDED * VALUES):
        place = f"{62 + number % NEEDED * 34} {286 - number // NEEDED * 74}"
        for first, picture, more in ((7000, "lamp", ""), (7100, "lamp_lit", "    visible no\n")):
            body += f"  Sprite {first + number + 1}\n    frame bonus_cards/{picture}.png\n    position {place}\n{more}"
    return body


def prices():
    """Of the values from the lowest row up, as the lamps."""
    body = "Node\n  size 256 400\n"
    for value in range(VALUES):
        body += (
            f"  Label {101 + value}\n    font Fonts/LeagueSpartan-ExtraBold.otf\n    fontSize 38\n    fillColor 255 236"
            f" 150\n    strokeSize 3\n    strokeColor 4 32 20\n    anchor 0.5 0.5\n    position 204 {64 + value * 74}\n"
        )
    return body


if __name__ == "__main__":
    sheet("bonus_cards", {f"bonus_cards/{name}.png": picture for name, picture in PICTURES.items()}, 1020)
    render(1136, 640, table(), "bonus_cards_table.png")
    shrink("bonus_cards.png", "bonus_cards_table.png")
    write("cards_to_turn", "The cards", buttons())
    write("cards_lamps", "A lamp for each card that has been found", lamps())
    write("cards_prices", "What the cards of a step are worth", prices())
