"""Candy Pop."""
import math

from draw import at, headline, rounded, shape, star, symbol, text
from motifs import eyes, on_circle, shine
from motifs.sweets import lollipop
from sheets import gradients
from slot_kit import BoardGame, medal

# ---- Candies, each in a box of 110 × 110

COLORS = {  # by the pay rules of the server; light, full and dark
    "Green": ("#d8ff9a", "#3fc025", "#0a5c10"),
    "Blue": ("#b8e4ff", "#1a7cf0", "#062a80"),
    "Turquoise": ("#d5fffb", "#22d8d0", "#04686e"),
    "Orange": ("#ffe0a8", "#ff9012", "#8c3400"),
    "Yellow": ("#fffbd0", "#ffd92e", "#a86a00"),
    "Purple": ("#ecc4ff", "#9b34e0", "#3a0670"),
    "Red": ("#ffb0a8", "#e8141e", "#680008"),
    "Pink": ("#ffd0ea", "#ff3f9a", "#8c0a50"),
}


def jelly(color, path):
    """A glassy body: light from above, and its own colour shines through below."""
    light, full, dark = COLORS[color]
    return (
        gradients(**{f"jelly{color}": (light, full, dark)})
        + shape(path, f"url(#jelly{color})", dark, 5)
        + f'<path d="{path}" fill="none" stroke="#fff" stroke-width="2.5" opacity="0.35"'
        ' transform="translate(7.7 7) scale(0.86)"/>'
    )


def gummy_bear():
    color = "Green"
    ears = "".join(
        f'<circle cx="{x}" cy="20" r="11" fill="{COLORS[color][1]}" stroke="{COLORS[color][2]}" stroke-width="5"/>'
        for x in (33, 77)
    )
    return (
        ears
        + jelly(
            color,
            (
                "M55,10 Q82,10 82,36 Q82,44 78,49 Q96,50 98,62 Q96,72 82,70 Q84,78 82,84 Q92,92 86,102 Q72,106 62,97"
                " H48 Q38,106 24,102 Q18,92 28,84 Q26,78 28,70 Q14,72 12,62 Q14,50 32,49 Q28,44 28,36 Q28,10 55,10 Z"
            ),
        )
        + eyes((45, 32), (65, 32), radius=4.5)
        + '<path d="M48,42 Q55,48 62,42" fill="none" stroke="#0a3c0a" stroke-width="3.5" stroke-linecap="round"/>'
        + shine(42, 20, 9, 4)
        + shine(42, 66, 8, 4)
    )


def drop():
    return (
        jelly("Blue", "M55,6 Q62,6 66,16 Q98,58 92,78 Q84,104 55,104 Q26,104 18,78 Q12,58 44,16 Q48,6 55,6 Z")
        + shine(42, 46, 6, 16, 24)
        + shine(34, 72, 4, 6, 10)
    )


def jelly_star():
    corners = [
        (55 + r * math.sin(math.pi * i / 5), 58 - r * math.cos(math.pi * i / 5))
        for i in range(10)
        for r in ((50 if i % 2 == 0 else 28),)
    ]
    middles = [((corners[i - 1][0] + x) / 2, (corners[i - 1][1] + y) / 2) for i, (x, y) in enumerate(corners)]
    path = (
        f"M{middles[0][0]:.1f},{middles[0][1]:.1f} "
        + " ".join(
            f"Q{x:.1f},{y:.1f} {middles[(i + 1) % 10][0]:.1f},{middles[(i + 1) % 10][1]:.1f}"
            for i, (x, y) in enumerate(corners)
        )
        + " Z"
    )
    return (
        '<g transform="translate(-6.6 -7) scale(1.12)">'
        + jelly("Turquoise", path)
        + shine(48, 34, 5, 9, 20)
        + shine(30, 52, 7, 4)
        + "</g>"
    )


def orange_slice():
    parts = "".join(
        f'<path d="M55,55 L{on_circle(55, 55, 33, a + 0.1)} Q{on_circle(55, 55, 40, a + 0.39)}'
        f' {on_circle(55, 55, 33, a + 0.68)} Z" fill="#ff9012" stroke="#ffb21e" stroke-width="3"'
        ' stroke-linejoin="round"/>'
        for a in (math.tau * i / 8 for i in range(8))
    )
    return (
        jelly("Orange", "M55,6 A49,49 0 1 1 54.9,6 Z")
        + '<circle cx="55" cy="55" r="39" fill="#fff3d0"/>'
        + parts
        + shine(36, 26, 13, 6)
    )


def lemon_drop():
    return (
        jelly(
            "Yellow",
            (
                "M34,12 H76 Q86,12 90,20 L104,50 Q106,56 104,62 L90,92 Q86,100 76,100 H34 Q24,100 20,92 L6,62 Q4,56"
                " 6,50 L20,20 Q24,12 34,12 Z"
            ),
        )
        + (
            '<path d="M34,32 H76 L88,56 L76,80 H34 L22,56 Z" fill="#fff6b0" opacity="0.55" stroke="#d08a00"'
            ' stroke-width="2.5" stroke-linejoin="round"/><path d="M34,32 L24,18 M76,32 L86,18 M88,56 H102 M76,80'
            ' L86,94 M34,80 L24,94 M22,56 H8" stroke="#d08a00" stroke-width="2.5" opacity="0.7"/>'
        )
        + shine(42, 42, 10, 5)
    )


def sugar_cube():
    sugar = "".join(
        f'<circle cx="{x}" cy="{y}" r="3" fill="#fff" opacity="0.8"/>'
        for x, y in ((30, 76), (46, 84), (64, 78), (80, 86), (84, 66), (70, 60), (54, 66), (36, 60), (86, 44), (24, 48))
    )
    return (
        jelly("Purple", "M28,8 H82 Q102,8 102,28 V82 Q102,102 82,102 H28 Q8,102 8,82 V28 Q8,8 28,8 Z")
        + sugar
        + shine(38, 28, 18, 7, -12)
    )


def heart():
    return (
        jelly("Red", "M55,30 Q64,8 84,10 Q106,14 104,42 Q100,74 55,104 Q10,74 6,42 Q4,14 26,10 Q46,8 55,30 Z")
        + shine(28, 32, 8, 13, 28)
        + shine(80, 26, 9, 5, 20)
    )


def swirl():
    arms = "".join(
        f'<path d="M55,55 Q{on_circle(55, 55, 26, a)} {on_circle(55, 55, 43, a + 0.9)}'
        f' A43,43 0 0 1 {on_circle(55, 55, 43, a + 1.42)} Q{on_circle(55, 55, 26, a + 0.52)} 55,55 Z" fill="#fff"'
        ' opacity="0.92"/>'
        for a in (math.tau * i / 6 for i in range(6))
    )
    return jelly("Pink", "M55,6 A49,49 0 1 1 54.9,6 Z") + arms + shine(36, 26, 13, 6)


CANDIES = [gummy_bear, drop, jelly_star, orange_slice, lemon_drop, sugar_cube, heart, swirl]


def sized(width, draw, box=110):
    return f'<g transform="scale({width / box:.4f})">{draw()}</g>'


# ---- The bonus game


def round_candy(size, color):
    """One that the ball bounces off: as round as it feels."""
    light, full, dark = COLORS[color]
    half = size / 2
    arms = (
        "".join(
            f'<path d="M{half},{half} L{on_circle(half, half, 0.8 * half, a)} A{0.8 * half:.1f},{0.8 * half:.1f} 0 0 1'
            f' {on_circle(half, half, 0.8 * half, a + 0.52)} Z" fill="#fff" opacity="0.85"/>'
            for a in (math.tau * i / 6 for i in range(6))
        )
        if size > 50
        else ""
    )
    return (
        gradients(**{f"drop{color}": (light, full, dark)})
        + (
            f'<circle cx="{half}" cy="{half}" r="{half - 2}" fill="url(#drop{color})" stroke="{dark}"'
            f' stroke-width="{2 + size / 40:.1f}"/>'
        )
        + arms
        + shine(0.68 * half, 0.5 * half, 0.3 * half, 0.15 * half)
    )


def ball():
    return (
        '<radialGradient id="pearl" cx="0.38" cy="0.3" r="0.8"><stop offset="0" stop-color="#fff"/><stop offset="0.5"'
        ' stop-color="#ffe27a"/><stop offset="1" stop-color="#e07a00"/></radialGradient><circle cx="26" cy="26" r="23"'
        ' fill="url(#pearl)" stroke="#6b2a00" stroke-width="3.5"/>'
    ) + shine(18, 15, 7, 4)


def gun():
    """A sweet shooter, whose mouth is below."""
    stripes = "".join(
        f'<path d="M62,{y} L138,{y - 24} V{y - 2} L62,{y + 22} Z" fill="#ed1c24"/>' for y in (180, 226, 272)
    )
    return gradients(steel=("#ffffff", "#ffd0ea", "#d03a86")) + symbol(
        (
            '<clipPath id="barrel"><path d="M62,130 H138 V292 H62 Z"/></clipPath>'
            '<path d="M62,130 H138 V292 H62 Z" fill="#fffdf4"/>'
        )
        + (
            f'<g clip-path="url(#barrel)">{stripes}</g>'
            '<path d="M62,130 H138 V292 H62 Z" fill="none" stroke="#6b0030" stroke-width="7"/>'
        )
        + rounded(48, 276, 104, 34, 14, "url(#gold)", "#6b3300", 6)
        + '<circle cx="100" cy="160" r="76" fill="url(#steel)" stroke="#6b0030" stroke-width="8"/>'
        '<circle cx="100" cy="160" r="52" fill="url(#dark)" stroke="url(#gold)" stroke-width="8"/>'
        + shine(62, 112, 18, 9)
    )


def gun_mount():
    return symbol(
        shape("M20,4 H240 L206,78 Q130,122 54,78 Z", "url(#gold)", "#6b3300", 6)
        + shape("M48,4 H212 L188,58 Q130,92 72,58 Z", "url(#red)", "#6b0010", 4)
    )


def monkey():
    fur = "#9a5a2c"
    ears = "".join(
        f'<circle cx="{x}" cy="92" r="30" fill="{fur}" stroke="#3c1c08" stroke-width="6"/><circle cx="{x}" cy="92"'
        ' r="16" fill="#ffd9a8"/>'
        for x in (34, 186)
    )
    return symbol(
        shape("M54,180 Q40,260 60,330 H160 Q180,260 166,180 Z", fur, "#3c1c08", 6)
        + '<ellipse cx="110" cy="262" rx="36" ry="52" fill="#ffd9a8"/>'
        + ears
        + shape("M110,20 Q180,20 180,98 Q180,182 110,184 Q40,182 40,98 Q40,20 110,20 Z", fur, "#3c1c08", 6)
        + shape(
            "M110,66 Q96,46 74,58 Q54,76 66,108 Q50,166 110,170 Q170,166 154,108 Q166,76 146,58 Q124,46 110,66 Z",
            "#ffd9a8",
            "#c98a4c",
            3,
        )
        + eyes((86, 92), (134, 92), radius=11)
        + '<ellipse cx="110" cy="118" rx="10" ry="6" fill="#5c2a10"/>'
        + shape("M82,134 Q110,142 138,134 Q134,162 110,162 Q86,162 82,134 Z", "#8c1424", "#5c0010", 4)
        + '<path d="M92,152 Q110,142 128,152 Q120,160 110,160 Q100,160 92,152 Z" fill="#ff8a9a"/>'
        + shine(86, 38, 16, 7, -14)
        + shape("M110,4 L142,34 H78 Z", "url(#red)", "#5c000c", 5)
        + '<circle cx="110" cy="8" r="9" fill="#fff3a0" stroke="#a86a00" stroke-width="3"/>'
    )


def floss():
    """A bush of candy floss, for monkeys to hide behind."""
    curls = "".join(
        f'<path d="M{x - 22},{y} q10,-22 26,-10 q12,10 -2,18" fill="none" stroke="#ff8cc4" stroke-width="6"'
        ' stroke-linecap="round" opacity="0.8"/>'
        for x, y in ((70, 90), (150, 60), (230, 96), (110, 150), (200, 156), (280, 150))
    )
    return gradients(floss=("#fff0fa", "#ffb8de", "#f078b4")) + symbol(
        shape(
            (
                "M20,200 Q-4,150 34,124 Q24,78 74,72 Q92,18 152,28 Q206,8 232,60 Q290,52 296,112 Q344,134 320,200"
                " Q300,226 170,222 Q40,226 20,200 Z"
            ),
            "url(#floss)",
            "#b03a78",
            6,
        )
        + curls
    )


def basket():
    weave = "".join(
        f'<path d="M{30 + i * 26},52 L{44 + i * 23},182" stroke="#8c4a10" stroke-width="6" opacity="0.7"/>'
        for i in range(11)
    )
    return gradients(wicker=("#ffe0a0", "#e0a04a", "#a8641c")) + symbol(
        shape("M14,46 H306 L282,180 Q280,194 264,194 H56 Q40,194 38,180 Z", "url(#wicker)", "#5c2a04", 6)
        + weave
        + '<path d="M24,92 Q160,112 296,92 M32,136 Q160,156 288,136" fill="none" stroke="#5c2a04" stroke-width="7"'
        ' opacity="0.55"/>'
        + rounded(4, 26, 312, 34, 17, "url(#red)", "#5c000c", 5)
        + rounded(20, 32, 280, 9, 4, "url(#shine)")
    )


def board():
    """Its corners stay when it grows."""
    return (
        rounded(20, 20, 140, 140, 24, "#3c0c6e", opacity=0.9)
        + rounded(13, 13, 154, 154, 32, "none", "#6b0030", 22)
        + rounded(13, 13, 154, 154, 32, "none", "#ff5fae", 15)
        + rounded(10, 10, 160, 160, 35, "none", "#fff", 3)
    )


def boom(stage):
    """A small candy bursts: a flash, then crumbs that fly away."""
    part = stage / 5
    crumbs = "".join(
        f'<circle cx="{62 + (14 + 44 * part) * math.cos(a):.1f}"'
        f' cy="{62 + (14 + 44 * part) * math.sin(a) + 8 * part * part:.1f}"'
        f' r="{(9 - 6 * part) * (1 if i % 2 else 0.7):.1f}" fill="{color}" stroke="#6b0030" stroke-width="1.5"/>'
        for i in range(12)
        for a in (math.tau * i / 12 + 0.3 * (i % 2),)
        for color in (("#ff3f9a", "#ffd92e", "#22d8d0")[i % 3],)
    )
    flash = f'<circle cx="62" cy="62" r="{30 + 30 * part:.0f}" fill="url(#glow)" opacity="{1 - part:.2f}"/>'
    return flash + f'<g opacity="{1 - 0.8 * part * part:.2f}">{crumbs}</g>'


def flare():
    return (
        '<circle cx="48" cy="48" r="48" fill="url(#glow)"/>'
        + f'<path d="{star(48, 48, 47, 6, 8)}" fill="#fff" opacity="0.9"/>'
    )


def small_star():
    return (
        f'<path d="{star(20, 21, 18, 8)}" fill="url(#gold)" stroke="#8c4a00" stroke-width="2.5"'
        ' stroke-linejoin="round"/>'
    )


BONUS = {
    "candy.png": (45, 45, lambda: round_candy(45, "Turquoise")),
    "flying_ball.png": (52, 52, ball),
    "zodirivez/gun.png": (200, 320, gun),
    "zodirivez/gun_mount.png": (260, 112, gun_mount),
    "zodirivez/monkey.png": (220, 340, monkey),
    "zodirivez/floss.png": (340, 232, floss),
    "zodirivez/basket.png": (320, 204, basket),
    "zodirivez/board.png": (180, 180, board),
    "zodirivez_bonus_flare.png": (96, 96, flare),
    "zodirivez_bonus_star.png": (40, 42, small_star),
}
BONUS |= {
    f"zodirivez/middle_{color}.png": (58, 58, lambda color=color: round_candy(58, color))
    for color in ("Pink", "Purple", "Orange")
}
BONUS |= {
    f"zodirivez/big_{color}.png": (113, 113, lambda color=color: round_candy(113, color))
    for color in ("Red", "Green", "Blue")
}
BONUS |= {
    f"zodirivez_bonus_candy_{i}.png": (64, 64, lambda draw=draw: sized(64, draw)) for i, draw in enumerate(CANDIES)
}
BONUS |= {f"sweets_boom/Boomeffect00{4 * i + 1:02}.png": (124, 124, lambda stage=i: boom(stage)) for i in range(6)}
BONUS |= {
    f"sweets_boom/Boomeffect00{i + 1:02}.png": f"sweets_boom/Boomeffect00{i // 4 * 4 + 1:02}.png"
    for i in range(24)
    if i % 4
}


BOARD = {"left": 180, "right": 1868, "bottom": 0, "top": 1356}  # 1688 × 1356, on a canvas of 2048 × 1536


def bonus_candies():
    """Seven flowers: a big candy with seven petals, which burst. The ball gets down between them within
    three seconds, mostly."""
    middles = (395, 1003), (741, 961), (1307, 961), (1653, 1003), (332, 561), (1000, 645), (1716, 561)
    tag = 200
    for flower, (x, y) in enumerate(middles):
        yield tag, x, y, "big", f"zodirivez/big_{('Red', 'Green', 'Blue')[flower % 3]}"
        for petal in range(7):
            angle = math.tau * petal / 7 + math.pi / 2
            size, picture = (
                ("small", "candy")
                if petal % 2 == 0
                else ("middle", f"zodirivez/middle_{('Pink', 'Purple', 'Orange')[(flower + petal) % 3]}")
            )
            yield tag + 1 + petal, round(x + 92 * math.cos(angle)), round(y + 92 * math.sin(angle)), size, picture
        tag += 8


def bonus_layout():
    """Pages: what stands behind, the candies, the gun's mount, the gun, the welcome and the summary."""
    page = "  Node\n    size 2048 1536\n"

    def sprite(tag, frame, x, y, more=""):
        return (
            f"    Sprite{tag and f' {tag}'}\n"
            + (f"      frame {frame}\n" if frame else "")
            + f"      position {x} {y}\n{more}"
        )

    def words(tag, size, x, y):
        return (
            f"    Label {tag}\n      font Fonts/LeagueSpartan-ExtraBold.otf\n      fontSize {size}\n      fillColor 255"
            f" 255 255\n      strokeSize 4\n      strokeColor 76 10 107\n      anchor 0.5 0.5\n      position {x} {y}\n"
        )

    def plate(width, x, y):
        return (
            "    NineSliceSprite\n      frame plate.png\n      capInsets 28 27 28 27\n      scale 1.8\n"
            f"      size {width} 56\n      anchor 0.5 0.5\n      position {x} {y}\n"
        )

    left, right, bottom, top = BOARD.values()
    body = "# The shooting game; written by draw_games.py.\nNode\n  size 2048 1536\n" + page
    body += sprite("", "zodirivez_scene.png", 1024, 768, "      scale 3\n")
    for tag, x, more in ((160, 60, ""), (161, 1988, "      flipX yes\n")):
        body += sprite(tag, "zodirivez/monkey.png", x, 250, more) + sprite("", "zodirivez/floss.png", x, 130)
    body += (
        "    NineSliceSprite\n      frame zodirivez/board.png\n      capInsets 50 50 50 50\n      size"
        f" {right - left + 44} {top - bottom + 64}\n      anchor 0.5 0.5\n      position"
        f" {(left + right) / 2:.0f} {(bottom + top) / 2 - 10:.0f}\n"
    )
    for tag, x, y in ((100, left, top), (101, right, top), (102, left, bottom), (103, right, bottom)):
        body += sprite(tag, "", x, y)
    for i in range(5):
        x = left + (right - left) * (i + 0.5) / 5
        body += sprite("", "zodirivez/basket.png", round(x), 122) + sprite(120 + i, "", round(x), 190)
    body += page + "    Menu 1\n"
    for tag, x, y, size, picture in bonus_candies():
        body += (
            f"      SpriteMenuItem {tag}\n        normal {picture}.png\n        anchor 0.5 0.5\n        position"
            f" {x} {y}\n        payload {size}\n"
        )
    body += page + sprite("", "zodirivez/gun_mount.png", 1024, 1320) + plate(230, 500, 1262)
    body += (
        page
        + sprite(300, "zodirivez/gun.png", 1024, 1240, "      z 11\n")
        + words(301, 64, 1024, 1240)
        + "      z 12\n"
        + words(5000, 60, 500, 1262)
    )
    for name in ("welcome", "summary"):
        body += f"  Node\n    size 1136 640\n    Layout 1\n      file Layouts/Bonus/pick_{name}.ccbi\n"
    return body + "end\n"


# ---- The scene


def candy_land(game):
    """Hills of sugar below a sky of candy floss."""
    body = (
        gradients(dawn=("#7ad7ff", "#d5c8ff", "#ffd0ea", "#fff4d8"))
        + '<rect width="1136" height="640" fill="url(#dawn)"/>'
    )
    for x, y, r in (
        (90, 130, 46),
        (150, 104, 62),
        (226, 134, 44),
        (880, 104, 50),
        (944, 80, 66),
        (1030, 112, 46),
        (520, 70, 34),
        (570, 56, 44),
        (624, 76, 32),
    ):
        body += (
            f'<circle cx="{x}" cy="{y}" r="{r}" fill="#fff" opacity="0.75"/><circle cx="{x}" cy="{y + r * 0.35:.0f}"'
            f' r="{r * 0.8:.0f}" fill="#ffc8e6" opacity="0.5"/>'
        )
    hills = (
        ("M0,380 Q150,250 330,360 T720,350 T1136,330 V640 H0 Z", "#ff9ad0", "#e0559c"),
        ("M0,460 Q240,350 470,450 T900,430 T1136,450 V640 H0 Z", "#a8f0c8", "#3cb88a"),
        ("M0,560 Q280,470 568,548 T1136,540 V640 H0 Z", "#fff0a8", "#e8a83a"),
    )
    for i, (path, light, dark) in enumerate(hills):
        body += gradients(**{f"hill{i}": (light, dark)}) + shape(path, f"url(#hill{i})", "#6b0030", 4)
        body += "".join(
            f'<circle cx="{(i * 131 + j * 97) % 1136}" cy="{390 + i * 82 + j * 37 % 50}" r="5" fill="#fff"'
            ' opacity="0.6"/>'
            for j in range(12)
        )
    for x, y, scale in ((70, 330, 1.5), (1050, 310, 1.6), (200, 420, 1.0), (930, 410, 1.0)):
        body += at(x, y, scale, lollipop())
    for x, y, scale, draw in (
        (40, 560, 0.9, gummy_bear),
        (1010, 556, 0.9, gummy_bear),
        (150, 590, 0.6, swirl),
        (1100, 590, 0.7, heart),
    ):
        body += f'<g transform="translate({x - 55 * scale} {y - 55 * scale}) scale({scale})">{symbol(draw())}</g>'
    return body


# ---- The field: 7 × 5 cells without the corners

CELL = 88, 76
CROSS = "M{l},{t1} H{l1} V{t} H{r1} V{t1} H{r} V{b1} H{r1} V{b} H{l1} V{b1} H{l} Z"


def field():
    width, height, rim = 7 * CELL[0], 5 * CELL[1], 21
    edges = dict(
        l=rim,
        t=rim,
        r=rim + width,
        b=rim + height,
        l1=rim + CELL[0],
        t1=rim + CELL[1],
        r1=rim + width - CELL[0],
        b1=rim + height - CELL[1],
    )
    path = CROSS.format(**edges)
    cells = "".join(
        rounded(
            rim + i * CELL[0] + 3,
            rim + j * CELL[1] + 3,
            CELL[0] - 6,
            CELL[1] - 6,
            16,
            "#6a2aa8" if (i + j) % 2 else "#54208c",
        )
        for i in range(7)
        for j in range(5)
        if (i, j) not in ((0, 0), (6, 0), (0, 4), (6, 4))
    )
    lamps = "".join(
        f'<circle cx="{x}" cy="{y}" r="4.5" fill="url(#bulbOn)" stroke="#8c2a5c" stroke-width="2"/>'
        for x, y in [(edges["l1"] + 44 + i * CELL[0], y) for i in range(5) for y in (edges["t"] - 11, edges["b"] + 11)]
        + [(x, edges["t1"] + 38 + j * CELL[1]) for j in range(3) for x in (edges["l"] - 11, edges["r"] + 11)]
    )

    def line(color, thickness):
        return f'<path d="{path}" fill="none" stroke="{color}" stroke-width="{thickness}" stroke-linejoin="round"/>'

    return (
        line("#6b0030", 40)
        + line("#ff5fae", 32)
        + line("#6b0030", 8)
        + f'<path d="{path}" fill="#3c0c6e"/>'
        + cells
        + lamps
    )


def white(draw, light):
    """Lit up by so much of white."""
    keep = 1 - light
    name = f"lit{round(100 * light)}"
    return (
        f'<filter id="{name}"><feColorMatrix values="{keep} 0 0 0 {light}  0 {keep} 0 0 {light}  0 0 {keep} 0 {light} '
        f' 0 0 0 1 0"/></filter><g filter="url(#{name})">{draw()}</g>'
    )


def bursting(index, stage):
    """A candy that has won: it shines, breaks, and its pieces fly apart."""
    draw = CANDIES[index]
    if stage < 2:
        return '<circle cx="55" cy="55" r="55" fill="url(#glow)"/>' + white(draw, 0.25 + 0.3 * stage)
    apart, scale = (6, 14, 22)[stage - 2], (0.92, 0.74, 0.5)[stage - 2]
    pieces = ""
    for i in range(6):
        a, b, name = math.tau * i / 6, math.tau * (i + 1) / 6, f"piece{index}x{i}"
        middle = (a + b) / 2
        pieces += (
            f'<clipPath id="{name}"><path d="M55,55 L{on_circle(55, 55, 80, a)} L{on_circle(55, 55, 80, b)} Z"/>'
            f'</clipPath><g transform="translate({55 + apart * math.cos(middle) - 55 * scale:.1f}'
            f' {55 + apart * math.sin(middle) - 55 * scale:.1f}) scale({scale})">'
            f'<g clip-path="url(#{name})">{draw()}</g></g>'
        )
    light = '<circle cx="55" cy="55" r="50" fill="url(#glow)"/>' if stage == 2 else ""
    return light + f'<g opacity="{(1, 0.85, 0.5)[stage - 2]}">{pieces}</g>'


def electrified(index, stage):
    """Reached by the beam of a wild card."""
    bolts = "".join(
        f'<path d="M55,55 l{24 * math.cos(a):.0f},{24 * math.sin(a):.0f}'
        f' l{10 * math.cos(a + 1.2):.0f},{10 * math.sin(a + 1.2):.0f} l{20 * math.cos(a):.0f},{20 * math.sin(a):.0f}"'
        ' fill="none" stroke="#fff" stroke-width="4" stroke-linejoin="round" opacity="0.9"/>'
        for a in (math.tau * i / 5 + 0.6 * stage for i in range(5))
    )
    return white(CANDIES[index], 0.7 - 0.4 * stage) + bolts


def wild_ball():
    """A layered ball with a fuse of sugar."""
    rings = "".join(
        f'<circle cx="65" cy="68" r="{r}" fill="{color}"/>'
        for r, color in ((55, "#ed1c24"), (46, "#ff9012"), (37, "#ffd92e"), (28, "#3fc025"), (19, "#1a7cf0"))
    )
    return symbol(
        '<circle cx="65" cy="68" r="58" fill="#fffdf4" stroke="#4c0a6b" stroke-width="5"/>'
        + rings
        + shine(42, 36, 16, 8)
        + shape(star(65, 68, 34, 16), "url(#gold)", "#6b3300", 3)
        + text(65, 116, 40, "WILD", "url(#gold)", "#3a0a4c", 11)
    )


def charging(stage):
    """The wild ball gathers light, until only a beam is left, which the game stretches."""
    if stage == 4:
        return (
            '<linearGradient id="beam" x1="0" x2="1" y1="0" y2="0"><stop offset="0" stop-color="#fff3a0"'
            ' stop-opacity="0"/><stop offset="0.35" stop-color="#ffe27a" stop-opacity="0.8"/><stop offset="0.5"'
            ' stop-color="#fff"/><stop offset="0.65" stop-color="#ffe27a" stop-opacity="0.8"/><stop offset="1"'
            ' stop-color="#fff3a0" stop-opacity="0"/></linearGradient><rect width="130" height="130"'
            ' fill="url(#beam)"/>'
        )
    return '<circle cx="65" cy="65" r="65" fill="url(#glow)"/>' + (
        f'<g transform="rotate({8 * (-1) ** stage} 65 65)">'
        f"{at(65, 65, 0.9 - 0.08 * stage, white(wild_ball, 0.2 * stage))}</g>"
    )


def salute(stage):
    """Sparks of sugar that fly apart and go out."""
    reach = (12, 28, 42, 52, 58)[stage]
    sparks = "".join(
        f'<path d="{star(65 + r * math.cos(a), 65 + r * math.sin(a), 9 - stage, 3.5, 4)}" fill="{color}"/>'
        for i in range(14)
        for a in (math.tau * i / 14,)
        for r in (reach * (1 if i % 2 else 0.65),)
        for color in (("#fff", "#ffe27a", "#ff8cc4", "#7ad7ff")[i % 4],)
    )
    return (
        f'<circle cx="65" cy="65" r="{reach}" fill="url(#glow)" opacity="0.7"/>' if stage < 2 else ""
    ) + f'<g opacity="{1 - 0.18 * stage:.2f}">{sparks}</g>'


def small_gun(turn=0):
    return f'<g transform="rotate({turn} 65 65) translate(0 -8) scale(0.65 0.46)">{gun()}</g>'


def bonus_medal(turn=0):
    return medal(GAME, lambda: small_gun(turn), "", "BONUS")


def scatter_medal():
    return medal(GAME, lambda: sized(130, swirl), "FREE", "SPINS")


def banner(words):
    return (
        shape("M4,74 L60,50 V126 L4,130 L26,102 Z M596,74 L540,50 V126 L596,130 L574,102 Z", "#b0105c", "#4c0a2c", 5)
        + shape("M40,20 Q300,-10 560,20 V116 Q300,86 40,116 Z", "url(#red)", "#4c0a2c", 6)
        + '<path d="M52,32 Q300,4 548,32" fill="none" stroke="#fff" stroke-width="5" opacity="0.5"/>'
        + text(300, 82, 62, words, "url(#gold)", "#4c0a2c", 12, "Lobster Two")
    )


def shop_front():
    """The wall of the candy shop, as wide as the widest screens; its window is open."""
    left, right = -204, 948
    window = "M230,300 V190 Q230,92 360,92 Q490,92 490,190 V300 Q490,316 474,316 H246 Q230,316 230,300 Z"
    wall = (
        gradients(wall=("#ff9ad0", "#e04aa8", "#8c1870"))
        + f'<path fill-rule="evenodd" d="M{left},0 H{right} V480 H{left} Z {window}" fill="url(#wall)"/>'
    )
    bricks = "".join(
        rounded(x + (y // 34 % 2) * 30, y, 52, 26, 8, "#fff", opacity=0.12)
        for y in range(60, 480, 34)
        for x in range(left - 20, right, 60)
        if not (170 < x + (y // 34 % 2) * 30 < 500 and 60 < y < 330)
    )
    awning = "".join(
        f'<path d="M{x},-4 H{x + 60} V92 Q{x + 30},124 {x},92 Z" fill="{"#ed1c24" if x // 60 % 2 else "#fffdf4"}"'
        ' stroke="#6b0030" stroke-width="3"/>'
        for x in range(-240, right, 60)
    )
    frame = (
        f'<path d="{window}" fill="none" stroke="#6b3300" stroke-width="24"/><path d="{window}" fill="none"'
        ' stroke="url(#gold)" stroke-width="17"/>'
    ) + rounded(206, 306, 308, 26, 12, "url(#gold)", "#6b3300", 4)
    sides = "".join(
        at(x, 270, 1.5, lollipop()) + f'<g transform="translate({x - 60} 340) scale(1.1)">{symbol(draw())}</g>'
        for x, draw in ((104, gummy_bear), (616, gummy_bear))
    )
    sides += "".join(
        f'<g transform="translate({x - 52} 362) scale(0.95)">{symbol(draw())}</g>'
        for x, draw in ((-14, swirl), (730, heart), (-130, orange_slice), (848, drop))
    )
    sign = symbol(
        rounded(268, 380, 184, 78, 34, "url(#gold)", "#6b3300", 5)
        + rounded(280, 391, 160, 56, 26, "#4c0a6b", "#6b3300", 4)
    )
    name = symbol(headline(360, 47, 46, "Candy Pop", "#4c0a2c", 16, "#4c0a2c", 6))
    return f'<g transform="translate({-left} 0)">{wall}{bricks}{frame}{sides}{awning}{name}{sign}</g>'


PICTURES = dict(BONUS)


def add(name, size, draw, *others):
    PICTURES[name] = (*size, draw)
    PICTURES.update(dict.fromkeys(others, name))


# Long animations have few frames: one that is missing shows the one before.
for _index in range(len(CANDIES)):
    _name = f"ZodirIvezIcon{_index + 1}"
    add(f"{_name}.png", (110, 110), CANDIES[_index], f"zodirivez/{_name}.png")
    for _stage, _frame in enumerate((1, 7, 12, 17, 23)):
        add(f"{_name}/{_name}_{_frame:04}.png", (110, 110), lambda index=_index, stage=_stage: bursting(index, stage))
    for _stage in range(2):
        add(
            f"{_name}/{_name}_Wild_{_stage + 1:04}.png",
            (110, 110),
            lambda index=_index, stage=_stage: electrified(index, stage),
        )
for _name, _draw in (("WildCard", wild_ball), ("Scatter", scatter_medal), ("Bonus", bonus_medal)):
    add(f"ZodirIvez{_name}.png", (130, 130), _draw, f"zodirivez/ZodirIvez{_name}.png")
for _stage, _frame in enumerate((1, 9, 17, 24, 30)):
    add(f"Wild/Wild_{_frame:04}.png", (130, 130), lambda stage=_stage: charging(stage))
for _stage in range(5):
    add(f"Salute/Salute_{4 * _stage + 1:04}.png", (130, 130), lambda stage=_stage: salute(stage))
for _frame, _turn in ((1, 0), (6, 25), (11, 50), (16, 25), (21, 0), (26, -25), (31, -50), (36, -25), (41, 0)):
    _other = {16: 6, 21: 1, 36: 26, 41: 1}.get(_frame)
    if _other:
        PICTURES[f"ZodirIvezBonus/ZodirIvezBonus_{_frame:04}.png"] = f"ZodirIvezBonus/ZodirIvezBonus_{_other:04}.png"
    else:
        add(f"ZodirIvezBonus/ZodirIvezBonus_{_frame:04}.png", (130, 130), lambda turn=_turn: bonus_medal(turn))
add("zodirivez/field.png", (7 * CELL[0] + 42, 5 * CELL[1] + 42), field)
add("zodirivez/banner_bonus.png", (600, 140), lambda: banner("Candy shooter!"))
add("zodirivez/banner_scatter.png", (600, 140), lambda: banner("Free spins!"))
add("zodirivez/flash.png", (220, 140), lambda: '<ellipse cx="110" cy="70" rx="110" ry="70" fill="url(#glow)"/>')

SOUNDS = {
    "ZodirIvezBonusOpening.wav": "Gift_Free_Rounds.wav",
    "ZodirIvezBonusStartGame.wav": "button_click.wav",
    "ZodirIvezBonusShot.wav": "DB_reel_stop.wav",
    "ZodirIvezBonusBigBall.wav": "SB_wheel_bounce.wav",
    "ZodirIvezBonusCandy.wav": "SB_tick.wav",
    "ZodirIvezBonusSmallBall.wav": "SB_Light.wav",
    "ZodirIvezBonus.wav": "Gift_Free_Rounds.wav",
    "ZodirIvezScatter.wav": "slots_scatter.wav",
    "ZodirIvezScatterSummary.wav": "Gift_Level_Up.wav",
    "ZodirIvezWild.wav": "SB_electric.wav",
    "ZodirIvezMotivation.wav": "QZ_startspin.wav",
    "ZodirIvezCuteSound1.wav": "SB_tick.wav",
    "ZodirIvezCuteSound2.wav": "SB_Light.wav",
    "ZodirIvezCuteSound3.wav": "DB_sparkle_animation.wav",
    "ZodirIvezBonusWin.wav": "DB_collect.wav",
    "ZodirIvezBonusLose.wav": "slots_reel_stop.wav",
    "ZodirIvezBonusSummary.wav": "Gift_Level_Up.wav",
}

LOADING = {
    "zodirivez_preload_background.png": (1152, 480, shop_front),
    "zodirivez_preload_star.png": (40, 42, small_star),
    "zodirivez_preload_flare.png": (96, 96, flare),
}
LOADING |= {f"zodirivez_preload_item_{i}.png": (110, 110, draw) for i, draw in enumerate(CANDIES)}
RULES = (
    ("WildCard", "Stands for every candy. Its beams sweep its row and its column away."),
    ("Scatter", "Three of them anywhere bring eight free spins, and all wins are doubled."),
    ("Bonus", "Three of them anywhere lead to the candy shooter: one more shot for each basket that multiplies."),
)
GAME = BoardGame(
    "ZodirIvez",
    "Candy Pop",
    ("#ffd0f0", "#e04aa8", "#4c0a6b"),
    [f"Icon{i}" for i in range(8, 0, -1)],
    lambda: sized(130, swirl),
    scene=candy_land,
    rules=RULES,
    pictures=PICTURES,
    sounds=SOUNDS,
    loading=LOADING,
    files={"bonus.ccbi": bonus_layout()},
    note="Three or more side by side win, in each row and in each column.",
)
