"""Temple of Masks: stone masks that break, and fire that jumps from one to the next."""
import math

from draw import at, crown, headline, rounded, shape, star, symbol, text
from fields_kit import Pictures
from game_files import FallingItems, levels
from layouts import CREAM, MIDDLE, WELCOME, Node, label, layout, menu, node, page, plate, sprite, summary, title
from motifs import around, both, circle, curve, ellipse, scaled, scenery, treasures
from sheets import gradients
from slot_kit import BoardGame

ZONE, PREFIX = "voriravuzadi", "VoriraVuzadi"
OUTLINE = "#4c1804"

# ---- Masks, each in a box of 130 × 130

# Light, full and dark stone, the eyes, the shape of the face, and what it wears.
FACES = {
    "oval": "M65,10 Q110,12 112,58 Q108,116 65,122 Q22,116 18,58 Q20,12 65,10 Z",
    "square": "M22,20 Q24,12 34,12 H96 Q106,12 108,20 L114,104 Q112,118 98,118 H32 Q18,118 16,104 Z",
    "pointed": "M20,18 Q65,4 110,18 L112,66 Q100,104 65,124 Q30,104 18,66 Z",
    "wide": "M65,18 Q122,18 120,66 Q116,114 65,114 Q14,114 10,66 Q8,18 65,18 Z",
}
KINDS = {
    "Icon1": (("#d8f0a0", "#6cae3c", "#28540c"), "#f4ffb0", "oval", "feathers"),
    "Icon2": (("#c0e8ff", "#4494d0", "#0c3868"), "#e0f8ff", "square", "stripes"),
    "Icon3": (("#ffd8a0", "#e08a38", "#743404"), "#fff2a0", "wide", "horns"),
    "Icon4": (("#ecd0ff", "#9a5cd8", "#3c1468"), "#ffc0f8", "pointed", "gem"),
    "Icon5": (("#ffc0b0", "#dc3c34", "#680808"), "#ffe060", "square", "feathers"),
    "Icon6": (("#b8fff0", "#1cb4a0", "#04504c"), "#d8fff0", "oval", "rays"),
    "Icon7": (("#ffd0e8", "#e0509c", "#6c0c44"), "#fff0a0", "wide", "gem"),
    "Icon8": (("#fff6b0", "#f0b824", "#8c5404"), "#ff4a2c", "pointed", "rays"),
}


def worn(what, dark):
    if what == "feathers":
        return "".join(
            f'<path d="M65,30 Q{57},6 65,-2 Q73,6 65,30 Z" fill="{fill}" stroke="{dark}" stroke-width="3"'
            f' transform="rotate({turn} 65 40) translate(0 2)"/>'
            for turn, fill in ((-44, "#e8343c"), (44, "#e8343c"), (-22, "#ffd23c"), (22, "#ffd23c"), (0, "#3cb4f0"))
        )
    if what == "rays":
        return "".join(
            f'<path d="M56,20 L65,0 L74,20 Z" fill="url(#gold)" stroke="{dark}" stroke-width="3"'
            f' transform="rotate({turn} 65 66)"/>'
            for turn in range(-75, 76, 25)
        )
    if what == "horns":
        return both(shape("M22,40 Q-2,30 8,4 Q14,20 36,22 Z", "#fff2d0", dark, 3.4))
    return ""


def marks(what, dark, full):
    if what == "stripes":
        return both(curve("M24,74 h16 M25,86 h15", "#fff", 5, 0.8)) + curve("M48,26 H82 M54,35 H76", "#fff", 4.4, 0.8)
    if what == "gem":
        return shape("M65,18 L76,31 L65,46 L54,31 Z", "url(#redBall)", dark, 3) + circle(61, 28, 2.6, "#fff")
    return curve("M50,30 Q65,22 80,30", dark, 3.4, 0.6)


def mask(kind, eyes=None, own=None):
    """`own` takes the place of the kind's entry."""
    (light, full, dark), glow, face, wears = own or KINDS[kind]
    stone = gradients(**{f"stone{kind}": (light, full, dark)})
    eye = (
        shape("M30,52 Q44,42 58,56 Q46,68 32,62 Z", dark, dark, 3)
        + ellipse(45, 56, 7, 6, eyes or glow)
        + circle(45, 56, 2.8, dark)
    )
    mouth = (
        shape("M40,84 Q65,76 90,84 L86,104 Q65,110 44,104 Z", dark, dark, 3)
        + "".join(rounded(x, 83, 9, 9, 2, "#fff8e0") for x in (47, 60, 73))
        + "".join(rounded(x, 96, 9, 8, 2, "#fff8e0") for x in (53, 67))
    )
    return (
        worn(wears, dark)
        + stone
        + shape(FACES[face], f"url(#stone{kind})", dark, 5)
        + curve("M30,34 Q36,22 50,19", "#fff", 5, 0.6)
        + marks(wears, dark, full)
        + both(eye + curve("M26,46 Q42,34 60,48", dark, 5))
        + shape("M65,54 L75,76 Q65,82 55,76 Z", light, dark, 3)
        + mouth
    )


def item(kind):
    return symbol(at(65, 66, 0.96, mask(kind)))


CRACKS = (
    "M65,8 L58,34 L74,50 L60,70 L72,92 L64,122 M58,34 L30,44 L12,40 M60,70 L32,82 L16,100 M74,50 L100,44 L118,52 M72,92"
    " L98,98 L112,112"
)


def cracked(kind):
    """What it breaks into."""
    dark = KINDS[kind][0][2]
    return item(kind) + curve(CRACKS, dark, 6) + curve(CRACKS, "#ffe27a", 2)


def plaque(word, size=32):
    return text(65, 124, size, word, "url(#gold)", OUTLINE, 11)


def flame_shape(x, y, size, turn=0):
    return (
        f'<g transform="translate({x} {y}) rotate({turn}) scale({size})">'
        + shape(
            "M0,-40 Q26,-14 20,10 Q16,34 0,34 Q-18,34 -20,12 Q-22,-2 -10,-10 Q-8,-2 -2,0 Q-10,-20 0,-40 Z",
            "url(#fire)",
            "#8c1c04",
            3,
        )
        + shape("M2,-6 Q14,8 8,22 Q4,28 -2,28 Q-12,24 -8,10 Q-2,14 2,-6 Z", "#fff6a0", "none", 0)
        + "</g>"
    )


FIRE = gradients(fire=("#ffe24a", "#ff8a1e", "#e0280c"))


def wild(step=0):
    """Burns."""
    flames = "".join(
        flame_shape(65 + 50 * math.sin(a), 58 - 44 * math.cos(a), 0.72 + 0.12 * ((i + step) % 2), math.degrees(a))
        for i, a in enumerate(math.tau * k / 9 for k in range(9))
    )
    return FIRE + symbol(flames + at(65, 60, 0.72, mask("Icon8", "#fff"))) + plaque("WILD", 38)


def scatter():
    """A ball of fire."""
    return (
        FIRE
        + symbol(
            shape(star(65, 60, 60, 44, 14), "url(#fire)", "#8c1c04", 4)
            + circle(65, 60, 34, "#fff0a0", "#e0680c", 4)
            + curve("M65,60 q12,-6 8,8 q-10,12 -22,-2 q-4,-20 16,-22 q24,2 20,26", "#e0500c", 5)
        )
        + plaque("FREE", 34)
    )


def disc(turn=0):
    """A stone wheel with signs."""
    signs = "".join(
        f'<g transform="rotate({i * 45} 65 60)">'
        + rounded(58, 12, 14, 14, 3, "#5c4a34", "#2c1c0c", 2)
        + circle(65, 19, 3, "#ffd84a")
        + "</g>"
        for i in range(8)
    )
    return (
        gradients(rock=("#f0dcb0", "#b49468", "#6c4c28"))
        + f'<g transform="rotate({turn} 65 60)">'
        + circle(65, 60, 56, "url(#rock)", "#2c1c0c", 5)
        + signs
        + circle(65, 60, 30, "url(#gold)", "#6b3300", 4)
        + "</g>"
        + at(65, 60, 0.44, mask("Icon5"))
    )


def bonus(turn=0):
    return symbol(disc(turn)) + plaque("BONUS", 30)


def explosion(step):
    """From 0 to 4."""
    part = step / 4
    stones = "".join(
        f'<path d="{star(x, y + 14 * part * part, 9 - 4 * part, 5, 5)}" fill="#d8c090" stroke="#4c3414"'
        ' stroke-width="2"/>'
        for x, y in around(65, 65, 20 + 40 * part, 9, 0.2)
    )
    return f'<g opacity="{1 - 0.7 * part:.2f}">' + circle(65, 65, 30 + 30 * part, "url(#glow)") + stones + "</g>"


def highlight(step):
    return circle(65, 65, 40 + 8 * step, "url(#glow)", opacity=0.9) + shape(
        star(65, 65, 34 + 10 * step, 14, 8), "#fff8d0", "none", 0, opacity=0.55
    )


def flame(step):
    """100 × 60, it flies to the right."""
    return (
        FIRE
        + shape(
            (
                f"M96,30 Q84,4 52,14 Q34,{6 + 5 * (step % 2)} 4,{22 + 8 * (step % 3)} Q26,26 34,32"
                f" Q18,{38 + 4 * (step % 2)} 10,50 Q40,{48 - 3 * (step % 3)} 54,48 Q88,54 96,30 Z"
            ),
            "url(#fire)",
            "#8c1c04",
            2.4,
        )
        + ellipse(70, 31, 19, 10, "#fff6a0")
    )


def dust(step):
    """420 × 90, from 0 to 4."""
    return "".join(
        circle(
            20 + i * 20, 70 - step * 7 - (i * 37 % 22), 13 + 4 * step + i % 3 * 3, "#f0dcb4", opacity=0.55 - 0.11 * step
        )
        for i in range(20)
    )


# ---- The temple: 530 × 430

FIELD = 530, 430
CELL = FIELD[0] * 0.754 / 5, FIELD[0] * 0.75 / 5
LEFT, LOW = FIELD[0] * 0.116, FIELD[1] * 0.03


def temple():
    top = FIELD[1] - LOW - 5 * CELL[1]
    hollows = "".join(
        rounded(
            LEFT + 2 + i * CELL[0], top + 2 + j * CELL[1], CELL[0] - 4, CELL[1] - 4, 10, "url(#hollow)", "#8c6c44", 2
        )
        for i in range(5)
        for j in range(5)
    )
    columns = "".join(
        rounded(x, 24, 46, 396, 6, "url(#rock)", "#2c1c0c", 5)
        + "".join(
            rounded(x + 7, y, 32, 44, 5, "#8c6c44", "#4c3414", 2) + at(x + 23, y + 22, 0.3, mask(kind))
            for y, kind in ((50, "Icon8"), (132, "Icon5"), (214, "Icon8"), (296, "Icon5"))
        )
        for x in (8, FIELD[0] - 54)
    )
    return (
        gradients(rock=("#f0dcb0", "#b49468", "#6c4c28"), hollow=("#2c1c10", "#5c4028"))
        + rounded(4, 4, FIELD[0] - 8, 24, 6, "url(#rock)", "#2c1c0c", 5)
        + columns
        + rounded(LEFT - 6, top - 6, 5 * CELL[0] + 12, 5 * CELL[1] + 12, 12, "#8c6c44", "#2c1c0c", 5)
        + hollows
    )


def base():
    """560 × 36: masks that have left the field lie behind it."""
    return (
        gradients(rock=("#f0dcb0", "#b49468", "#6c4c28"))
        + rounded(3, 3, 554, 30, 6, "url(#rock)", "#2c1c0c", 5)
        + "".join(curve(f"M{x},8 V29", "#6c4c28", 3, 0.7) for x in range(70, 550, 70))
    )


def line():
    return '<rect width="64" height="64" rx="6" fill="#ffb84a" opacity="0.28"/>'


def overlay():
    return (
        '<rect x="3" y="3" width="194" height="194" rx="8" fill="none" stroke="#ffd84a" stroke-width="5"'
        ' opacity="0.8"/>'
    )


def totem(step=None):
    """150 × 230. Lightning comes from its eyes, from 0 to 3."""

    def part(y, kind, eyes=None):
        return at(75, y, 0.92, mask(kind, eyes))

    eyes = "#ffffff" if step is not None else None
    bolts = (
        "".join(
            shape(path, "#fffde0", "#8a5aff", 3)
            for path in (
                ("M60,58 L20,96 L40,96 L8,150 L62,92 L42,92 Z",),
                ("M92,58 L130,100 L110,100 L144,160 L86,98 L106,98 Z",),
                ("M60,58 L30,20 L46,24 L24,0 L66,30 L52,32 Z", "M92,58 L124,16 L108,20 L132,0 L84,32 L98,34 Z"),
                ("M60,58 L12,70 L30,76 L2,110 L58,80 Z",),
            )[step]
        )
        if step is not None
        else ""
    )
    return (
        gradients(rock=("#f0dcb0", "#b49468", "#6c4c28"))
        + symbol(
            rounded(22, 200, 106, 26, 6, "url(#rock)", "#2c1c0c", 5) + part(152, "Icon2") + part(64, "Icon4", eyes)
        )
        + bolts
    )


def slab():
    """140 × 130."""
    return (
        gradients(rock=("#f0dcb0", "#b49468", "#6c4c28"))
        + rounded(4, 4, 132, 122, 14, "url(#rock)", "#2c1c0c", 5)
        + rounded(14, 14, 112, 102, 10, "#5c4028", "#2c1c0c", 3)
    )


def big(draw, scale=2):
    return scaled(scale, draw())


def glow():
    return '<circle cx="80" cy="50" r="80" fill="url(#glow)"/>'.replace('r="80"', 'r="50"')


SIGNS = (f"{ZONE}/Bonus_big.png", (917, 457)), (f"{ZONE}/Scatter_big.png", (917, 318))  # on the slabs


def game_layout():
    x, y = 568, 335
    left, low = x - FIELD[0] / 2 + LEFT, y - FIELD[1] / 2 + LOW
    middle = left + 2.5 * CELL[0], low + 2.5 * CELL[1]
    lines = [
        sprite(
            f"{ZONE}/line.png",
            (left + (i + 0.5) * CELL[0], middle[1]),
            scale=(CELL[0] / 64, 5 * CELL[1] / 64),
            tag=119 + i,
        )
        for i in range(5)
    ] + [
        sprite(
            f"{ZONE}/line.png",
            (middle[0], low + (i + 0.5) * CELL[1]),
            scale=(5 * CELL[0] / 64, CELL[1] / 64),
            tag=124 + i,
        )
        for i in range(5)
    ]
    told_at = 917, 176
    return layout(
        "The temple and what it has caught. The pages are the game, the control bar and the display of free spins.",
        page(
            sprite(f"{ZONE}_scene.png", MIDDLE, scale=1.25),
            sprite(f"{ZONE}/temple.png", (x, y)),
            *lines,
            sprite(f"{ZONE}/overlay.png", middle, scale=(5 * CELL[0] / 196, 5 * CELL[1] / 196), tag=15652),
            sprite("gt_waiting_anim_0000.png", (222, 250), tag=3884),
            sprite(f"{ZONE}/slab.png", (917, 460)),
            sprite(f"{ZONE}/slab.png", (917, 318)),
            *(sprite(*sign, scale=0.36, opacity=50) for sign in SIGNS),  # what is still to come
            *(sprite(*sign, scale=0.36, tag=569 + i) for i, sign in enumerate(SIGNS)),
            Node("Sprite", size=FIELD, anchor=(0.5, 0.5), position=(x, y), tag=566, z=1),
            sprite(f"{ZONE}/base.png", (x, low - 17), z=2),
            sprite("Dust/Dust_0001.png", (middle[0], low + 34), tag=3885, z=3),
            sprite(f"{ZONE}/banner.png", middle, tag=5690, z=12),
            sprite(f"{ZONE}/Bonus_big.png", (middle[0], middle[1] + 30), scale=0.9, tag=5691, z=13),
            sprite("Ball/Ball0001.png", (middle[0], middle[1] + 30), scale=1.1, tag=5700, z=12),
            label(None, 58, (middle[0], middle[1] - 110), "#ffe27a", stroke=7, outline=OUTLINE, tag=5701, z=13),
            sprite("Flame/Flame_0001.png", MIDDLE, tag=5702, visible=False, z=6),
            node(
                label("Three in a row or a column win", 17, (0, 0), stroke=3, outline=OUTLINE, width=140),
                at=told_at,
                tag=564,
            ),
            title(None, middle, size=70, stroke=6, outline=OUTLINE, rotation=8, tag=565, z=20),
            label(
                "%s",
                46,
                (middle[0], 150),
                "#ffe27a",
                stroke=5,
                outline=OUTLINE,
                tag=1565,
                z=21,
                visible=False,
                dimensions=(240, 56),
                align="center",
            ),
        ),
        Node(
            "Layout",
            sprite("glow.png", (632, 42), scale=(3.4, 1.6), tag=703, z=-1),
            file="Layouts/game_control_bar.ccbi",
        ),
        page(
            plate((158, 72), told_at),
            label(None, 17, (told_at[0], told_at[1] + 14), "#ffec96", width=146, tag=1),
            label(None, 20, (told_at[0], told_at[1] - 16), "#ff7878", tag=2),
        ),
    )


# ---- Loading: a door of rings, 480 high


def door_edges():
    blocks = "".join(
        rounded(x + (j % 2) * 48 - 48, j * 60, 94, 58, 5, ("#c8a878", "#b89464", "#d4b88c")[(i + j) % 3], "#5c4020", 3)
        for j in range(8)
        for i, x in enumerate(range(0, 1250, 96))
    )
    vines = "".join(
        curve(f"M{x},-6 Q{x + 22},{y / 2} {x - 8},{y}", "#0c4c1c", 12)
        + curve(f"M{x},-6 Q{x + 22},{y / 2} {x - 8},{y}", "#5cb43c", 6)
        for x, y in ((90, 300), (190, 180), (980, 220), (1080, 340), (330, 110), (850, 120))
    )
    return (
        f'<rect width="1152" height="480" fill="#5c4020"/>{blocks}{vines}'
        + circle(576, 240, 232, "#2c1c0c", "#6b3300", 14)
        + "".join(at(x, 240, 1.2, mask(kind)) for x, kind in ((210, "Icon6"), (942, "Icon6")))
    )


def ring(outer, inner, count, kind):
    """480 × 480."""
    signs = "".join(
        f'<g transform="rotate({i * 360 / count:.1f} 240 240)">'
        + at(240, 240 - (outer + inner) / 2, (outer - inner) / 170, mask(kind))
        + "</g>"
        for i in range(count)
    )
    return (
        gradients(rock=("#f4e4bc", "#bc9c70", "#745430"))
        + circle(240, 240, outer - 4, "url(#rock)", "#2c1c0c", 7)
        + (circle(240, 240, inner, "#5c4028", "#2c1c0c", 6) if inner else "")
        + signs
    )


# ---- The popup, in parts of a square of 480


def idol():
    rays = "".join(
        '<path d="M226,60 L240,4 L254,60 Z" fill="url(#gold)" stroke="#6b3300" stroke-width="4"'
        f' transform="rotate({i * 15} 240 240)"/>'
        for i in range(24)
    )
    return (
        rays
        + circle(240, 240, 182, "url(#gold)", "#6b3300", 8)
        + circle(240, 240, 162, "url(#darkGold)", "#6b3300", 4)
        + at(240, 236, 2.2, mask("Icon8"))
    )


def eyes(step):
    """Over those of the idol; 150 × 56."""
    return "".join(
        f'<circle cx="{x}" cy="28" r="{18 + 3 * step}" fill="url(#glow)"/>'
        + circle(x, 28, 11 + step, ("#ff4a2c", "#ff8a2c", "#ffd24a")[step], "#6b0c04", 3)
        + circle(x, 28, 4, "#fff")
        for x in (31, 119)
    )


def words(step):
    """620 × 130."""
    fill = ("url(#gold)", "#fff6b0")[step]
    return symbol(headline(310, 96, 108, "Mega win!", OUTLINE, 24, OUTLINE, 8, fill=fill))


def turning_coin(step):
    """90 × 90."""
    width = (40, 28, 8, 28)[step]
    return ellipse(45, 45, width, 40, "url(#gold)", "#7a4303", 4) + (
        ellipse(45, 45, width * 0.66, 28, "url(#darkGold)", "#fff0a8", 2) if width > 10 else ""
    )


def close(pressed):
    return circle(32, 32, 29, "url(#red)" if not pressed else "#8c0410", "#fff2d0", 4) + curve(
        "M21,21 L43,43 M43,21 L21,43", "#fff", 7
    )


# ---- The bonus game

COLORS = {"yellow": "Icon8", "red": "Icon5", "magenta": "Icon7", "green": "Icon1", "blue": "Icon2"}
TREASURES = [treasures.coins, treasures.ruby, treasures.necklace, crown, treasures.chest]


def idol_item(color, number, active=False):
    """100 × 110: a small mask on a foot, one for each place."""
    (light, full, dark), eye, _, _ = KINDS[COLORS[color]]
    own = ((light, full, dark), eye, list(FACES)[number % 4], ("feathers", "gem", "rays", "horns", "stripes")[number])
    body = (
        gradients(foot=("#f0dcb0", "#b49468", "#6c4c28"))
        + shape("M28,108 L34,84 H66 L72,108 Z", "url(#foot)", "#2c1c0c", 4)
        + at(50, 50, 0.68, mask(color, "#fff" if active else None, own))
    )
    return ('<circle cx="50" cy="50" r="50" fill="url(#glow)"/>' if active else "") + symbol(body)


DOOR = 260, 300
DOOR_AT = 568, 330


def wall(game=None):
    """The way through the door is free. Layouts show it at 1.25 times its size."""
    x, y = DOOR_AT[0], 640 - DOOR_AT[1]
    left, top = x - DOOR[0] / 2, y - DOOR[1] / 2
    blocks = "".join(
        rounded(a + (j % 2) * 56 - 56, j * 64, 110, 62, 6, ("#8c6c48", "#7c5c3c", "#987850")[(i + j) % 3], "#34200c", 3)
        for j in range(-2, 12)
        for i, a in enumerate(range(-224, 1400, 112))
    )
    torches = "".join(
        rounded(a - 7, 250, 14, 70, 4, "#5c3410", "#241004", 3)
        + '<circle cx="{0}" cy="226" r="90" fill="url(#glow)" opacity="0.7"/>'.format(a)
        + flame_shape(a, 226, 1.1)
        for a in (330, 806)
    )
    hole = (
        '<mask id="way" maskUnits="userSpaceOnUse" x="-150" y="-90" width="1440" height="820"><rect x="-150" y="-90"'
        f' width="1440" height="820" fill="#fff"/><rect x="{left}" y="{top}" width="{DOOR[0]}" height="{DOOR[1]}"'
        ' fill="#000"/></mask>'
    )
    frame = rounded(left - 20, top - 24, DOOR[0] + 40, 30, 6, "url(#rock)", "#241004", 5) + "".join(
        rounded(a, top - 4, 24, DOOR[1] + 8, 4, "url(#rock)", "#241004", 5) for a in (left - 24, left + DOOR[0])
    )
    body = (
        f'<g mask="url(#way)"><rect x="-150" y="-90" width="1440" height="820" fill="#34200c"/>{blocks}{torches}</g>'
        + frame
    )
    return (
        gradients(rock=("#f0dcb0", "#b49468", "#6c4c28"))
        + FIRE
        + hole
        + f'<g transform="translate(113.6 64) scale(0.8)">{body}</g>'
    )


def door():
    return (
        gradients(slab=("#c8a878", "#94744c", "#5c4020"))
        + rounded(2, 2, DOOR[0] - 4, DOOR[1] - 4, 4, "url(#slab)", "#241004", 5)
        + "".join(curve(f"M{x},10 V{DOOR[1] - 10}", "#5c4020", 4, 0.7) for x in (66, 130, 194))
    )


def seal():
    return f'<g transform="scale({200 / 130:.3f}) translate(0 5)">{disc()}</g>'


def floor():
    """1420 × 84: what the idols sink into."""
    return (
        gradients(rock=("#d8bc8c", "#9c7c50", "#54381c"))
        + rounded(-10, 4, 1440, 100, 0, "url(#rock)", "#241004", 6)
        + "".join(curve(f"M{x},8 l-12,80", "#54381c", 3, 0.6) for x in range(60, 1420, 90))
    )


def stone():
    return (
        shape("M12,60 L6,34 L28,8 L62,4 L92,24 L96,56 L74,80 L34,82 Z", "#b49468", "#2c1c0c", 5)
        + shape("M28,8 L62,4 L70,26 L40,32 Z", "#e0c898", "none", 0)
        + curve("M40,32 L34,82 M70,26 L96,56", "#6c4c28", 3)
    )


def lamp(lit):
    return ('<circle cx="30" cy="30" r="30" fill="url(#glow)"/>' if lit else "") + circle(
        30, 30, 14, "url(#yellowBall)" if lit else "#4c3820", "#241004", 4
    )


def bonus_layout():
    xs = [568 + (i - 2) * 160 for i in range(5)]
    lamps = [(912, 500 - 52 * i) for i in range(5)]
    slots = [(232, 508 - 64 * i) for i in range(5)]
    behind = page(
        Node("ColorLayer", size=DOOR, position=(DOOR_AT[0] - DOOR[0] / 2, DOOR_AT[1] - DOOR[1] / 2), color="#1c0c04"),
        *(sprite(f"{ZONE}/treasure_{i}.png", DOOR_AT, tag=521 + i, visible=False) for i in range(5)),
        sprite(f"{ZONE}/door.png", DOOR_AT, tag=531),
        sprite(f"{ZONE}/seal.png", DOOR_AT, tag=535),
        *(sprite(f"{ZONE}/ring_{i}.png", DOOR_AT, tag=532 + i, visible=False) for i in range(3)),
        sprite(f"{ZONE}_wall.png", MIDDLE, scale=1.25),
        *(sprite(f"{ZONE}/lamp_off.png", place) for place in lamps),
    )
    game = page(
        *(
            sprite(f"{ZONE}/treasure_{i}.png", place, scale=0.5, tag=531 + i, visible=False)
            for i, place in enumerate(slots)
        ),
        menu(
            *(
                Node(
                    "SpriteMenuItem",
                    normal=f"{ZONE}_bonus_yellow_item_{i}.png",
                    selected=f"{ZONE}_bonus_active_yellow_item_{i}.png",
                    anchor=(0.5, 0.5),
                    position=(x, 138),
                    tag=521 + i,
                )
                for i, x in enumerate(xs)
            ),
            tag=1,
        ),
        *(
            label(None, 36, (x, 210), "#ffe27a", stroke=5, outline=OUTLINE, tag=511 + i, opacity=0)
            for i, x in enumerate(xs)
        ),
        label(None, 64, (568, 330), "#ffe27a", stroke=6, outline=OUTLINE, tag=501, opacity=0),
    )
    front = page(
        sprite(f"{ZONE}/floor.png", (568, 42)),
        *(sprite(f"{ZONE}/lamp_on.png", place, tag=501 + i, visible=False) for i, place in enumerate(lamps)),
        plate((230, 50), (300, 40)),
        label("CHAMBERS LEFT", 17, (276, 40), "#ffe27a"),
        label("5", 28, (384, 40), CREAM, tag=511),
        plate((260, 56), (620, 40)),
        label("WIN", 22, (540, 40), "#ffe27a"),
        label("0", 32, (650, 40), CREAM, tag=5000),
        *(
            sprite(
                f"{ZONE}/stone.png",
                (190 + i * 53 % 790, 100 + i * 97 % 300),
                scale=0.8 + i % 3 * 0.2,
                anchor=(0.5, -9),
                tag=541 + i,
                visible=False,
            )
            for i in range(16)
        ),
    )
    end = summary()
    end.children.append(label(None, 22, (568, 418), "#ffe27a", tag=5204))
    return layout(
        "Five chambers of the temple: the welcome, the door, the idols, what stands before them, and the summary.",
        WELCOME,
        behind,
        game,
        front,
        end,
    )


# ---- The pictures by their frames

PICTURES = Pictures()
add = PICTURES.add


def add_frames(format, size, draw, frames, repeats=()):
    """Long animations have few frames: one that is missing shows the one before. `repeats` are further numbers, in
    turns."""
    for step, frame in enumerate(frames):
        add(format.format(frame), *size, lambda step=step: draw(step))
    for turn, frame in enumerate(repeats):
        PICTURES[format.format(frame)] = format.format(frames[turn % len(frames)])


BOX = 130, 130
for _kind in list(KINDS):
    add(f"{ZONE}/{PREFIX}{_kind}.png", *BOX, lambda kind=_kind: item(kind), f"{PREFIX}{_kind}.png")
    add(f"{PREFIX}{_kind}_b.png", *BOX, lambda kind=_kind: cracked(kind))
for _name, _draw in (("WildCard", wild), ("Scatter", scatter), ("Bonus", bonus)):
    add(f"{ZONE}/{PREFIX}{_name}.png", *BOX, _draw, f"{PREFIX}{_name}.png")
add(f"{PREFIX}WildCard_2.png", *BOX, lambda: wild(1))
PICTURES |= {
    f"{PREFIX}WildCard/{PREFIX}WildCard_{1 + 4 * i:04}.png": f"{PREFIX}WildCard{'_2' * (i % 2)}.png" for i in range(8)
}
add_frames("Explode/Explode_{:04}.png", BOX, explosion, (1, 6, 11, 17, 23))
add_frames("gt_highlight_{:04}.png", BOX, highlight, (1, 3, 5))
add_frames("Bonus/Bonus_{:04}.png", BOX, lambda step: bonus(11 * step), (1, 5, 9, 13), range(17, 66, 4))
add_frames(
    "Ball/Ball{:04}.png",
    (260, 260),
    lambda step: big(
        lambda: f'<g transform="rotate({13 * step} 65 60)">'
        + FIRE
        + shape(star(65, 60, 60, 44, 14), "url(#fire)", "#8c1c04", 4)
        + circle(65, 60, 34, "#fff0a0", "#e0680c", 4)
        + "</g>"
    ),
    (1, 5),
)
add_frames("Dust/Dust_{:04}.png", (420, 96), dust, (1, 5, 9, 13))
add_frames("Flame/Flame_{:04}.png", (100, 60), flame, (1, 3, 5))
add("gt_waiting_anim_0000.png", 150, 230, totem)
add_frames("gt_waiting_anim_{:04}.png", (150, 230), totem, (1, 3, 5, 7))
add(f"{ZONE}/temple.png", *FIELD, temple)
add(f"{ZONE}/base.png", 560, 36, base)
add(f"{ZONE}/line.png", 64, 64, line)
add(f"{ZONE}/overlay.png", 200, 200, overlay)
add(f"{ZONE}/slab.png", 140, 130, slab)
add(f"{ZONE}/Bonus_big.png", 260, 260, lambda: big(disc))
add(f"{ZONE}/Scatter_big.png", 260, 260, lambda: big(scatter))
add(
    f"{ZONE}/banner.png",
    460,
    330,
    lambda: symbol(rounded(8, 8, 444, 314, 30, "url(#dark)", "url(#gold)", 8))
    + text(230, 304, 56, "The temple opens!", "url(#gold)", OUTLINE, 8, "Lobster Two"),
)
for _color in COLORS:
    for _number in range(5):
        for _active in (False, True):
            add(
                f"{ZONE}_bonus_{'active_' * _active}{_color}_item_{_number}.png",
                100,
                112,
                lambda color=_color, number=_number, active=_active: idol_item(color, number, active),
            )
for _number, _treasure in enumerate(TREASURES):
    add(f"{ZONE}/treasure_{_number}.png", *BOX, _treasure)
add(f"{ZONE}/door.png", *DOOR, door)
add(f"{ZONE}/seal.png", 200, 200, seal)
for _number, _size in enumerate((1.0, 0.72, 0.44)):
    add(
        f"{ZONE}/ring_{_number}.png",
        200,
        200,
        lambda size=_size: (
            f'<g transform="translate({100 - 100 * size} {100 - 100 * size}) scale({size})">{seal()}</g>'
        ),
    )
add(f"{ZONE}/floor.png", 1420, 84, floor)
add(f"{ZONE}/stone.png", 102, 88, stone)
add(f"{ZONE}/lamp_on.png", 60, 60, lambda: lamp(True))
add(f"{ZONE}/lamp_off.png", 60, 60, lambda: lamp(False))
PICTURES |= {f"{PREFIX}{count}InARowPublish.png": f"{ZONE}/{PREFIX}Icon{icon}.png" for count, icon in ((5, 8), (4, 7))}

# The popup of a large win
add(
    "voriravuzadi_megawin_background.png",
    420,
    220,
    lambda: symbol(rounded(10, 70, 400, 100, 40, "url(#dark)", "url(#gold)", 9)),
)
add(
    "voriravuzadi_megawin_foreground.png",
    480,
    480,
    lambda: f'<g transform="translate(132 122) scale(0.45)">{idol()}</g>',
)
add_frames("voriravuzadi_megawin_title_{:04}.png", (620, 130), words, (1, 9))
add_frames("voriravuzadi_megawin_eyes_{:04}.png", (150, 56), eyes, (1, 3, 6))
add_frames("voriravuzadi_megawin_coin_{:04}.png", (90, 90), turning_coin, (1, 3, 5, 7))
add("voriravuzadi_megawin_close_inactive.png", 64, 64, lambda: close(False))
add("voriravuzadi_megawin_close_active.png", 64, 64, lambda: close(True))

LOADING = {
    "gt_door_edges.png": (1152, 480, door_edges),
    "gt_door_base.png": (480, 480, lambda: ring(222, 150, 12, "Icon5")),
    "gt_door_middle.png": (480, 480, lambda: ring(150, 84, 8, "Icon2")),
    "gt_door_front.png": (480, 480, lambda: ring(84, 0, 1, "Icon8") + at(240, 240, 1.1, mask("Icon8"))),
}
SOUNDS = {
    "VoriraVuzadiLightning": "SB_electric",
    "VoriraVuzadiSummaryScreen": "Gift_Level_Up",
    "VoriraVuzadiWinSound1": "SB_Light",
    "VoriraVuzadiWinSound2": "SB_tick",
    "VoriraVuzadiWild": "SB_electric",
    "VoriraVuzadiBonusCatch": "Gift_Free_Rounds",
    "VoriraVuzadiScatterCatch": "slots_scatter",
    "VoriraVuzadiScatterAnimation": "Gift_Free_Rounds",
    "VoriraVuzadiBonusAnimation": "Gift_Free_Rounds",
    "VoriraVuzadiMegaWin": "Gift_Level_Up",
    "voriravuzadi_bonus_welcome": "Gift_Free_Rounds",
    "voriravuzadi_bonus_summary": "Gift_Level_Up",
    "voriravuzadi_bonus_door_close": "DB_reel_stop",
    "voriravuzadi_bonus_door_open": "slots_reels",
    "voriravuzadi_bonus_items_appear": "slots_reel_stop",
    "voriravuzadi_bonus_items_disappear": "slots_reel_stop",
    "voriravuzadi_bonus_multiplier_pick": "SB_Light",
    "voriravuzadi_bonus_game_over_pick": "DB_reel_stop",
    "voriravuzadi_bonus_reveal_award": "coins",
    "voriravuzadi_bonus_award_fly": "DB_sparkle_animation",
    "voriravuzadi_bonus_rocks_fall": "slots_reel_stop",
}
TEXTS = {
    f"{PREFIX}MotivationText{i + 1}": words
    for i, words in enumerate(("Blazing!", "Hot stuff!", "Unmasked!", "On fire!", "Ancient luck!", "Divine!"))
} | {
    "VoriraVuzadiScatterRounds": "%d free spins!",
    "voriravuzadi_bonus_game_over_caption": "Cursed!",
    "voriravuzadi_bonus_congratulations_description_single": "You have found %d treasure",
    "voriravuzadi_bonus_congratulations_description_multiple": "You have found %d treasures",
    "pick_bonus_title": "Five chambers",
    "pick_bonus_rules": (
        "Touch an idol in each chamber. The right one opens the door to a treasure; a cursed one lets the temple"
        " fall in."
    ),
    "VareVidov_Bonus_CalcDesc_ScatterBonusMult": "won × bet × free spins × bonus",
    "VareVidov_Bonus_CalcDesc_ScatterMult": "won × bet × free spins",
    "VareVidov_Bonus_CalcDesc_BonusMult": "won × bet × bonus",
    "Bonus_Summary_CalcDescRegular": "won × bet",
    **{
        f"PublishSpecialEventWindow_Title_{PREFIX}{count}InARowPublish": f"{words} masks in a row!"
        for count, words in ((5, "Five"), (4, "Four"))
    },
    **{
        f"PublishSpecialEventWindow_Desc_{PREFIX}{count}InARowPublish": "Tell your friends what you have found."
        for count in (5, 4)
    },
}
RULES = (
    ("WildCard", "Stands for every mask. Its fire takes all masks of its row and its column away."),
    ("Scatter", "Three balls of fire anywhere bring eight free spins, and all wins are doubled."),
    ("Bonus", "Three stone wheels anywhere lead into the temple: touch an idol in each of its five chambers."),
)
GAME = BoardGame(
    PREFIX,
    "Temple of Masks",
    ("#ffe0a0", "#d8702c", "#4c1804"),
    list(KINDS)[::-1],
    lambda: mask("Icon8"),
    scene=lambda game: scenery.jungle(ruin=False),  # it would look out from behind the temple
    weights={"WildCard": 3.65},
    rules=RULES,
    note="So many side by side, in a row or in a column, pay that times the bet on a line.",
    pictures=PICTURES,
    loading=LOADING,
    backgrounds={"wall": wall},
    sounds={f"{name}.wav": f"{file}.wav" for name, file in SOUNDS.items()}
    | {"voriravuzadi_bonus_background.mp3": "Music/bonus_game.ogg"},
    machine=FallingItems(),
    texts=TEXTS,
    bonus=bonus,
    bonus_steps=levels(
        (3, 5, 8, 12, 20), (5, 8, 12, 25), (8, 15, 25, 40), (15, 25, 50, 80), (30, 60, 100, 250), last="Cursed"
    ),
    files={f"{ZONE}.ccbi": game_layout(), f"{ZONE}_bonus.ccbi": bonus_layout()},
    settings={"PayTable": {"AtlasDescriptorTags": [ZONE]}, "Game": {"InterfaceFileName": f"{ZONE}.ccbi"}},
    server={"Features": {"FallingItems": {"Sweep": "Cross"}}},
)
