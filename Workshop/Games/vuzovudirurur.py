"""Fluffies: creatures of fur in a meadow, who fall into a nest."""
import math

from draw import at, rounded, shape, star, symbol, text
from fields_kit import Pictures
from motifs import eyes, on_circle, scaled, shine, sunbeams
from motifs.scenery import glowing_sky
from sheets import gradients
from slot_kit import BoardGame

ZONE, PREFIX = "vuzovudirurur", "VuzovuDirurur"
COLORS = "#ffd9f2", "#b078f0", "#3c1a7c"


# ---- The creatures, in a box of 130 × 130


def fur(x, y, radius, tufts=22, length=7):
    """The outline of a ball of fur: tufts that bend to one side."""
    path = f"M{x + radius:.1f},{y:.1f} "
    for i in range(tufts):
        tip, end = math.tau * (i + 0.75) / tufts, math.tau * (i + 1) / tufts
        out = radius + length * (1 + 0.35 * math.sin(2.4 * i))
        path += (
            f"Q{on_circle(x, y, radius + 1, tip - 0.12)} "
            f"{on_circle(x, y, out, tip)} L{on_circle(x, y, radius, end)} "
        )
    return path + "Z"


def strands(x, y, radius, color):
    """Some fur in front of the body."""
    return "".join(
        f'<path d="M{on_circle(x, y, r, a)} q3,5 1,10" fill="none" stroke="{color}" '
        'stroke-width="3" stroke-linecap="round" opacity="0.55"/>'
        for a, r in (
            (0.5, 0.8 * radius),
            (1.1, 0.72 * radius),
            (1.8, 0.78 * radius),
            (2.5, 0.82 * radius),
            (3.4, 0.74 * radius),
            (4.2, 0.72 * radius),
            (5.4, 0.78 * radius),
            (1.5, 0.9 * radius),
        )
    )


def look(mood, dark, apart=21, up=7):
    """Eyes and mouth."""
    left, right, y = 65 - apart, 65 + apart, 65 - up
    if mood == "blink":
        face = (
            f'<path d="M{left - 10},{y + 2} q10,8 20,0 M{right - 10},{y + 2} q10,8 20,0" fill="none" stroke="{dark}"'
            ' stroke-width="5" stroke-linecap="round"/>'
        )
    elif mood == "laugh":
        face = (
            f'<path d="M{left - 12},{y + 6} q12,-18 24,0 M{right - 12},{y + 6} q12,-18 24,0" fill="none"'
            f' stroke="{dark}" stroke-width="6" stroke-linecap="round"/>'
        )
    else:
        face = (
            f'<circle cx="{left}" cy="{y}" r="15" fill="#fff" stroke="{dark}" stroke-width="3"/><circle cx="{right}"'
            f' cy="{y}" r="15" fill="#fff" stroke="{dark}" stroke-width="3"/>'
            + eyes((left + 3, y + 2), (right - 3, y + 2), radius=8)
        )
    if mood == "laugh":
        return face + (
            shape("M46,80 Q65,84 84,80 Q82,108 65,108 Q48,108 46,80 Z", "#7a1030", dark, 3)
            + '<path d="M55,100 Q65,90 75,100 Q70,107 65,107 Q60,107 55,100 Z" fill="#ff7a94"/>'
        )
    return face + f'<path d="M54,84 Q65,94 76,84" fill="none" stroke="{dark}" stroke-width="5" stroke-linecap="round"/>'


def horns():
    return gradients(horn=("#fffbe8", "#f0c870", "#a86a20")) + shape(
        "M34,32 Q20,20 24,2 Q34,14 50,20 Z M96,32 Q110,20 106,2 Q96,14 80,20 Z", "url(#horn)", "#5c3a10", 3
    )


def feelers():
    return (
        '<path d="M52,22 Q46,8 36,6 M78,22 Q84,8 94,6" fill="none" stroke="#0c5c18" stroke-width="5"'
        ' stroke-linecap="round"/><circle cx="34" cy="8" r="8" fill="url(#yellowBall)" stroke="#8a5a00"'
        ' stroke-width="2"/><circle cx="96" cy="8" r="8" fill="url(#yellowBall)" stroke="#8a5a00" stroke-width="2"/>'
    )


def ears():
    return shape(
        "M36,36 Q10,24 22,4 Q44,6 52,26 Z M94,36 Q120,24 108,4 Q86,6 78,26 Z", "#ff8a2e", "#6b2a04", 4
    ) + shape("M36,28 Q24,20 28,12 Q38,14 44,24 Z M94,28 Q106,20 102,12 Q92,14 86,24 Z", "#ffd7a0", "none", 0)


def crown():
    return shape("M40,26 L34,0 L51,11 L65,-4 L79,11 L96,0 L90,26 Z", "url(#gold)", "#6b3300", 3) + "".join(
        f'<circle cx="{x}" cy="18" r="4" fill="url(#redBall)"/>' for x in (50, 65, 80)
    )


def bow():
    return (
        shape("M88,20 Q66,2 62,16 Q62,34 88,26 Z M92,20 Q114,2 118,16 Q118,34 92,26 Z", "url(#red)", "#5c000c", 3)
        + '<circle cx="90" cy="22" r="8" fill="url(#redBall)" stroke="#5c000c" stroke-width="3"/>'
    )


def brows():
    return '<path d="M26,36 L54,46 M104,36 L76,46" stroke="#4a0408" stroke-width="8" stroke-linecap="round"/>' + horns()


def glasses():
    return (
        '<g fill="none" stroke="#4a3a10" stroke-width="5"><circle cx="44" cy="58" r="20"/><circle cx="86" cy="58"'
        ' r="20"/><path d="M64,56 Q65,52 66,56"/></g>'
        + shape("M50,24 Q56,4 64,16 Q70,-2 80,22 Z", "#ffe12e", "#8a5a00", 3)
    )


# By pay rule: three colours of the fur, its outline, and what the creature wears.
KINDS = {
    "Icon1": (("#d8ff9a", "#52c82a", "#13781c"), "#0c4a12", feelers),
    "Icon2": (("#c8f0ff", "#3fa0f0", "#0c4ab0"), "#08246b", None),
    "Icon3": (("#ffe0a8", "#ff9a2e", "#c24e06"), "#6b2a04", ears),
    "Icon4": (("#fffcc8", "#ffe12e", "#d99a06"), "#8a5a00", glasses),
    "Icon5": (("#ffc0b0", "#f0342e", "#8c0812"), "#4a0408", brows),
    "Icon6": (("#ecc8ff", "#a445e8", "#52108c"), "#2c0452", crown),
    "Icon7": (("#ffe0f2", "#ff6ac0", "#c21880"), "#6b0a4c", bow),
}


def fluffy(kind, mood="still", **eyes_at):
    stops, dark, wears = KINDS[kind]
    worn = wears() if wears else ""
    behind = worn if wears in (ears, feelers, horns) else ""
    feet = (
        f'<ellipse cx="46" cy="120" rx="15" ry="8" fill="{stops[2]}" stroke="{dark}" stroke-width="3"/><ellipse cx="84"'
        f' cy="120" rx="15" ry="8" fill="{stops[2]}" stroke="{dark}" stroke-width="3"/>'
    )
    tuft = shape("M56,18 Q58,2 66,12 Q74,0 76,18 Z", stops[1], dark, 3) if not wears else ""
    cheeks = (
        '<ellipse cx="26" cy="80" rx="9" ry="6" fill="#ff5f7e" opacity="0.45"/><ellipse cx="104" cy="80" rx="9" ry="6"'
        ' fill="#ff5f7e" opacity="0.45"/>'
    )
    return (
        f'<radialGradient id="fur{kind}" cx="0.4" cy="0.3" r="0.75">'
        + "".join(f'<stop offset="{i / 2}" stop-color="{c}"/>' for i, c in enumerate(stops))
        + "</radialGradient>"
        + feet
        + behind
        + tuft
        + shape(fur(65, 68, 48), f"url(#fur{kind})", dark, 3.5)
        + strands(65, 66, 44, stops[2])
        + shine(44, 34, 13, 6)
        + look(mood, dark, **eyes_at)
        + cheeks
        + ("" if behind else worn)
    )


# ---- Special items


def plate(word, size=34):
    return text(65, 122, size, word, "url(#gold)", "#3a0a42", 11)


def wild(mood="still"):
    """All colours at once."""
    stripes = "".join(
        f'<stop offset="{i / 5}" stop-color="{c}"/>'
        for i, c in enumerate(("#ff5f7e", "#ffb21e", "#ffee3c", "#5ad83c", "#3fa8ff", "#b45af0"))
    )
    return (
        f'<linearGradient id="rainbow" x1="0" y1="0" x2="1" y2="1">{stripes}</linearGradient>'
        + shape(fur(65, 60, 50, 24, 9), "url(#rainbow)", "#3c1a5c", 4)
        + shine(44, 26, 13, 6)
        + f'<g transform="translate(0 -10)">{look(mood, "#3c1a5c")}</g>'
        + plate("WILD", 38)
    )


def cannon(x=65, y=60, scale=1.0, smoke=0):
    """Looks up."""
    puffs = (
        "".join(
            f'<circle cx="{dx * smoke}" cy="{-62 - 14 * smoke + dy * smoke:.0f}" r="{10 + 8 * smoke:.0f}" fill="#fff"'
            f' opacity="{0.95 - 0.2 * smoke:.2f}"/>'
            for dx, dy in ((-14, 4), (12, 0), (0, -14), (-4, 10))
        )
        if smoke
        else ""
    )
    barrel = shape("M-26,34 L-22,-40 Q0,-52 22,-40 L26,34 Q0,52 -26,34 Z", "url(#barrel)", "#1c0c3c", 4)
    rings = (
        '<path d="M-27,-36 Q0,-48 27,-36 L26,-22 Q0,-34 -26,-22 Z" fill="url(#gold)" stroke="#6b3300"'
        ' stroke-width="3"/><path d="M-27,14 Q0,28 27,14 L27,24 Q0,38 -27,24 Z" fill="url(#gold)" stroke="#6b3300"'
        ' stroke-width="3"/>'
    )
    return (
        gradients(barrel=("#b890ff", "#6a3ad0", "#2c1270"))
        + f'<g transform="translate({x} {y}) scale({scale})">{puffs}{barrel}{rings}<ellipse cx="0" cy="-40" rx="16"'
        ' ry="6" fill="#14082c"/></g>'
    )


def wheels(body):
    return body + "".join(
        f'<circle cx="{x}" cy="84" r="15" fill="url(#gold)" stroke="#6b3300" stroke-width="4"/><circle cx="{x}" cy="84"'
        ' r="5" fill="#6b3300"/>'
        for x in (34, 96)
    )


def bonus():
    return symbol(
        shape(star(65, 63, 60, 47, 16), "url(#red)", "#5c000c", 4) + wheels(cannon(65, 50, 0.95)) + plate("BONUS", 30)
    )


def scatter():
    """A heart with wings."""
    wings = "M40,60 Q2,20 0,56 Q-4,76 18,74 Q16,88 40,80 Z M90,60 Q128,20 130,56 Q134,76 112,74 Q114,88 90,80 Z"
    return gradients(heart=("#ffe0f2", "#ff5fa8", "#b00a5c")) + symbol(
        shape(wings, "#fff", "#7a6aa8", 4)
        + shape("M65,104 Q16,70 26,36 Q46,12 65,38 Q84,12 104,36 Q114,70 65,104 Z", "url(#heart)", "#6b0a3c", 4)
        + shine(42, 40, 10, 6)
        + '<circle cx="52" cy="60" r="5" fill="#3a0a2c"/><circle cx="78" cy="60" r="5" fill="#3a0a2c"/>'
        '<path d="M56,72 Q65,80 74,72" fill="none" stroke="#3a0a2c" stroke-width="4" stroke-linecap="round"/>'
        + plate("FREE", 34)
    )


def swelling(draw, step):
    """A special item before it goes, from 0 to 5."""
    beams = sunbeams(65, 62, 64, 10, wide=0.24, turn=step / 6, opacity=0.7, digits=1)
    return '<circle cx="65" cy="65" r="64" fill="url(#glow)"/>' + beams + at(65, 65, 0.72 + 0.04 * step, draw())


# ---- Effects over an item


def flash(step):
    """From 0 to 3."""
    return f'<circle cx="65" cy="65" r="{24 + 13 * step}" fill="url(#glow)"/>' + shape(
        star(65, 65, 22 + 13 * step, 8 + 3 * step, 8), "#fffbe0", "none", 0
    )


def lightning(step):
    """From 0 to 2."""
    bolts = (
        "M70,0 L40,58 L62,58 L44,130 L98,44 L70,46 L92,0 Z",
        "M20,8 L50,52 L36,60 L72,130 L66,66 L86,58 L54,0 Z",
        "M110,6 L78,50 L94,58 L30,126 L58,64 L40,58 L84,0 Z",
    )
    return '<circle cx="65" cy="65" r="64" fill="url(#glow)" opacity="0.7"/>' + shape(
        bolts[step], "#fffde0", "#8a5aff", 4
    )


def light():
    return '<circle cx="110" cy="110" r="108" fill="url(#glow)"/>'


# ---- The nest


def fur_around(x, y, width, height, corner, tufts, length):
    """The outline of a furry frame, clockwise from its upper left corner."""

    def place(part):
        """On the rounded edge, with the way out of it."""
        straight = (width - 2 * corner, height - 2 * corner) * 2
        bend = math.pi * corner / 2
        rest = part % 1 * (sum(straight) + 4 * bend)
        centres = (
            (x + width - corner, y + corner),
            (x + width - corner, y + height - corner),
            (x + corner, y + height - corner),
            (x + corner, y + corner),
        )
        for side in range(4):
            turn = math.pi * (side - 1) / 2
            if rest < straight[side]:
                back = straight[side] - rest
                cx, cy = centres[side]
                return (
                    cx + corner * math.cos(turn) + back * math.sin(turn),
                    cy + corner * math.sin(turn) - back * math.cos(turn),
                    turn,
                )
            rest -= straight[side]
            if rest < bend:
                angle = turn + rest / corner
                return centres[side][0] + corner * math.cos(angle), centres[side][1] + corner * math.sin(angle), angle
            rest -= bend

    path = "M{:.1f},{:.1f} ".format(*place(0))
    for i in range(tufts):
        tip_x, tip_y, out = place((i + 0.8) / tufts)
        reach = length * (1 + 0.3 * math.sin(2.4 * i))
        path += (
            "Q{:.1f},{:.1f} ".format(*place((i + 0.55) / tufts))
            + f"{on_circle(tip_x, tip_y, reach, out)} "
            + "L{:.1f},{:.1f} ".format(*place((i + 1) / tufts))
        )
    return path + "Z"


def nest():
    """5 × 5 hollows, each as large as an item's cell, in a rim of fur."""
    left, width, height = 34, 101.84, 78.4
    hollows = "".join(
        rounded(left + 3 + i * width, left + 3 + j * height, width - 6, height - 6, 22, "url(#hollow)", "#b890f0", 1.5)
        for i in range(5)
        for j in range(5)
    )
    strokes = "".join(
        f'<path d="M{x},{y} q4,6 1,11" fill="none" stroke="#a878e0" stroke-width="3" stroke-linecap="round"'
        ' opacity="0.6"/>'
        for x, y in [(50 + i * 43, 13 + i % 2 * 5) for i in range(12)]
        + [(50 + i * 43, 437 + i % 2 * 5) for i in range(12)]
        + [(15 + i % 2 * 5, 60 + i * 44) for i in range(9)]
        + [(556 + i % 2 * 5, 60 + i * 44) for i in range(9)]
    )
    flowers = "".join(
        flower(x, y, 0.42, color)
        for x, y, color in ((30, 430, "#ff6ac0"), (547, 430, "#ffb21e"), (547, 30, "#ff6ac0"), (30, 30, "#ffb21e"))
    )
    return (
        gradients(hollow=("#2a1058", "#54309c"), rim=("#ffffff", "#f0e0ff", "#c8a0f4"))
        + shape(fur_around(10, 10, 557, 440, 40, 96, 7), "url(#rim)", "#7a4ab8", 3)
        + strokes
        + rounded(left - 5, left - 5, 5 * width + 10, 5 * height + 10, 28, "#3c1a7c", "#7a4ab8", 4)
        + hollows
        + flowers
    )


def flower(x, y, scale, color):
    petals = "".join(
        f'<ellipse cx="65" cy="28" rx="19" ry="26" fill="{color}" stroke="#6b1450" stroke-width="4"'
        f' transform="rotate({i * 60} 65 65)"/>'
        for i in range(6)
    )
    return at(
        x,
        y,
        scale,
        petals + '<circle cx="65" cy="65" r="19" fill="url(#yellowBall)" stroke="#8a5a00" stroke-width="4"/>',
    )


def line():
    """Stretched over the hollows of a line, below the creatures."""
    return '<rect width="64" height="64" fill="#fff" opacity="0.3"/>'


# ---- Scenes


def tree(x, y, scale, color):
    return (
        f'<g transform="translate({x} {y}) scale({scale})">'
        + shape("M-16,0 Q-8,-90 -20,-150 H20 Q8,-90 16,0 Z", "#9a6ac0", "#4a1a6b", 4)
        + shape(fur(0, -190, 78, 20, 12), color, "#4a1a6b", 4)
        + shine(-28, -232, 20, 9)
        + "</g>"
    )


def meadow(game):
    body = glowing_sky(game, "#fff0fa")
    for x, y, r in ((130, 90, 34), (176, 74, 46), (226, 94, 32), (900, 84, 36), (950, 68, 50), (1004, 90, 34)):
        body += f'<circle cx="{x}" cy="{y}" r="{r}" fill="#fff" opacity="0.85"/>'
    body += '<path d="M0,400 Q280,300 568,390 T1136,360 V640 H0 Z" fill="#a8e87a"/>'
    body += (
        tree(90, 430, 1, "#ff9ad6")
        + tree(1050, 420, 1.05, "#8ad8ff")
        + tree(240, 400, 0.6, "#ffd25a")
        + tree(900, 395, 0.6, "#ff9ad6")
    )
    body += (
        '<path d="M0,480 Q300,410 568,480 T1136,450 V640 H0 Z" fill="#6ccc5a"/>'
        '<path d="M0,580 Q300,530 568,580 T1136,560 V640 H0 Z" fill="#4ab04a"/>'
    )
    for x, y, color in (
        (40, 560, "#ff6ac0"),
        (210, 600, "#ffb21e"),
        (930, 600, "#ff6ac0"),
        (1100, 570, "#ffb21e"),
        (320, 560, "#fff"),
        (820, 566, "#fff"),
    ):
        body += flower(x, y, 0.34, color)
    return body


def rolling(step):
    """Small ones that tumble in the glass, from 0 to 9."""
    kinds = list(KINDS)
    return "".join(
        f'<g transform="rotate({40 * i + 36 * step} {100 + 62 * math.cos(a):.1f} {78 + 44 * math.sin(a):.1f})">'
        + at(100 + 62 * math.cos(a), 78 + 44 * math.sin(a), 0.44, fluffy(kinds[i], "laugh" if i % 2 else "still"))
        + "</g>"
        for i, a in ((i, math.tau * (i / 7 + step / 10)) for i in range(7))
    )


def glass():
    return (
        '<radialGradient id="glass"><stop offset="0.7" stop-color="#fff" stop-opacity="0.05"/><stop offset="1"'
        ' stop-color="#d8f0ff" stop-opacity="0.55"/></radialGradient><ellipse cx="130" cy="100" rx="124" ry="94"'
        ' fill="url(#glass)" stroke="#fff" stroke-width="5"/>'
        + shine(74, 46, 30, 12)
        + rounded(70, 178, 120, 20, 10, "url(#gold)", "#6b3300", 4)
    )


def big(draw):
    """What the nest has caught, twice as large."""
    return scaled(2, draw())


def button(kind, mood, dim=False):
    shade = (
        '<filter id="dim"><feColorMatrix values="0.3 0.2 0.1 0 0.1  0.2 0.3 0.1 0 0.05  0.2 0.2 0.4 0 0.2  0 0 0 1'
        ' 0"/></filter>'
    )
    body = scaled(0.69, fluffy(kind, mood))
    return f'{shade}<g filter="url(#dim)">{body}</g>' if dim else body


def ball(kind):
    """What the cannon shoots: dark fur, on which a number is written in the end. That stands below the middle."""
    stops, dark, _ = KINDS[kind]
    return (
        gradients(**{f"fluff{kind}": (stops[2], dark)})
        + shape(fur(35, 68, 28, 18, 4), f"url(#fluff{kind})", "#1c0c3c", 3)
        + shine(24, 52, 8, 4)
    )


def branch():
    leaves = "".join(
        shape(
            (
                f"M{x},16"
                f" q{turn * 10},{-16 if i % 2 else 20} {turn * 26},{-12 if i % 2 else 16}"
                f" q{-turn * 6},{14 if i % 2 else -18} {-turn * 26},{12 if i % 2 else -16} Z"
            ),
            "url(#green)",
            "#0b4d0c",
            2,
        )
        for i, (x, turn) in enumerate(((30, 1), (110, -1), (210, 1), (300, -1), (350, 1)))
    )
    return leaves + shape("M4,12 Q100,6 200,13 T396,10 L396,22 Q300,28 200,22 T4,26 Z", "#a874d0", "#4a1a6b", 3)


def trunk():
    knots = "".join(
        f'<path d="M{x},{y} q10,16 4,34" fill="none" stroke="#6a3a94" stroke-width="5" stroke-linecap="round"/>'
        for x, y in ((44, 60), (60, 190), (40, 300), (58, 420))
    )
    return (
        gradients(bark=("#c898ec", "#9a66c8", "#6a3a94"))
        + shape("M30,0 Q40,260 6,556 H114 Q82,260 88,0 Z", "url(#bark)", "#4a1a6b", 4)
        + knots
    )


def carriage():
    return shape("M20,16 H120 L110,44 H30 Z", "#7a4a1c", "#3a1a04", 4) + "".join(
        f'<circle cx="{x}" cy="44" r="26" fill="url(#gold)" stroke="#6b3300" stroke-width="5"/><circle cx="{x}" cy="44"'
        ' r="8" fill="#6b3300"/>'
        + "".join(
            f'<path d="M{x},44 L{on_circle(x, 44, 20, a)}" stroke="#6b3300" stroke-width="4"/>'
            for a in (math.tau * i / 6 for i in range(6))
        )
        for x in (30, 110)
    )


# ---- The loading screen: an orange pirate and a pink one


def lid(color, dark):
    """A closed eye."""
    return (
        f'<ellipse cx="22" cy="18" rx="21" ry="17.5" fill="{color}"/><path d="M10,18 q12,10 24,0" fill="none"'
        f' stroke="{dark}" stroke-width="5" stroke-linecap="round"/>'
    )


def hand():
    return shape(
        "M30,6 Q52,4 54,28 Q54,52 30,52 Q8,52 8,32 Q-2,24 6,16 Q14,14 16,20 Q18,8 30,6 Z", "#fff", "#3c1a5c", 4
    )


def hook():
    return (
        rounded(4, 18, 20, 26, 6, "url(#gold)", "#6b3300", 3)
        + '<path d="M24,31 H40 Q64,30 62,14 Q58,0 44,6" fill="none" stroke="#3a3a5c" stroke-width="11"'
        ' stroke-linecap="round"/><path d="M24,31 H40 Q64,30 62,14 Q58,0 44,6" fill="none" stroke="#d8dcf0"'
        ' stroke-width="5" stroke-linecap="round"/>'
    )


def moustache():
    return shape(
        (
            "M60,16 Q44,-4 26,16 Q14,28 4,14 Q6,44 34,38 Q52,34 60,24 Q68,34 86,38 Q114,44 116,14 Q106,28 94,16 Q76,-4"
            " 60,16 Z"
        ),
        "#5c2a0a",
        "#2a1004",
        3,
    )


def sign():
    """Behind the percentage, which stands somewhat above the middle."""
    return shape(fur_around(44, 22, 152, 76, 34, 36, 6), "url(#gold)", "#6b3300", 3) + rounded(
        54, 32, 132, 56, 26, "#3c1a7c", "#6b3300", 3
    )


# ---- The pictures by their frames


def wide_meadow():
    """As wide as the widest screens, with the game's name in the sky."""
    name = "".join(
        text(624, 96, 74, "Fluffies", fill, "#4c0a5c", stroke, "Lobster Two")
        for fill, stroke in (("#4c0a5c", 20), ("url(#gold)", 7))
    )
    return f'<g transform="scale(1.1) translate(0 -60)">{meadow(GAME)}</g>' + symbol(name)


PICTURES = Pictures()
add = PICTURES.add


def numbered(name, numbers):
    return [name.format(number) for number in numbers]


# An item plays 36 frames while it idles; those that are missing show the one before.
for _kind in KINDS:
    _idle = f"{PREFIX}{_kind}/{PREFIX}{_kind}_{{:04}}.png"
    add(
        f"{ZONE}/{PREFIX}{_kind}.png",
        130,
        130,
        lambda kind=_kind: fluffy(kind),
        f"{PREFIX}{_kind}.png",
        *numbered(_idle, (1, 33)),
    )
    add(_idle.format(5), 130, 130, lambda kind=_kind: fluffy(kind, "blink"))
    add(_idle.format(9), 130, 130, lambda kind=_kind: fluffy(kind, "laugh"))
for _name, _draw, _frames in (
    ("Bonus", bonus, "bonusAnimation/Bonus_{:04}.png"),
    ("Scatter", scatter, "scatterAnimation/Scatter_{:04}.png"),
):
    add(f"{ZONE}/{PREFIX}{_name}.png", 130, 130, _draw, f"{PREFIX}{_name}.png")
    add(f"{ZONE}/{_name}_big.png", 260, 260, lambda draw=_draw: big(draw))
    for _step in range(6):  # it swells and shrinks again
        add(
            _frames.format(1 + 3 * _step),
            130,
            130,
            lambda draw=_draw, step=_step: swelling(draw, step),
            *numbered(_frames, [31 - 3 * _step] * (_step < 5)),
        )
add(f"{ZONE}/{PREFIX}WildCard.png", 130, 130, wild, f"{PREFIX}WildCard.png")
for _step in range(4):
    add(f"Light/Light_{1 + 5 * _step:04}.png", 130, 130, lambda step=_step: flash(step))
for _step in range(3):
    add(
        f"Lighting/Lighting_{1 + 4 * _step:04}.png",
        130,
        130,
        lambda step=_step: lightning(step),
        *numbered("Lighting/Lighting_{:04}.png", range(13 + 4 * _step, 62, 12)),
    )
add("wp_light.png", 220, 220, light)
add(f"{ZONE}/nest.png", 577, 460, nest)
add(f"{ZONE}/line.png", 64, 64, line)

# The bonus game
for _kind in KINDS:
    add(f"{ZONE}/ball_{_kind}.png", 70, 104, lambda kind=_kind: ball(kind))
    for _mood, _ending, _dim in (("still", "", False), ("laugh", "_pressed", False), ("blink", "_asleep", True)):
        add(
            f"{ZONE}/button_{_kind}{_ending}.png",
            90,
            90,
            lambda kind=_kind, mood=_mood, dim=_dim: button(kind, mood, dim),
        )
add(
    "cannon_00000.png", 130, 170, lambda: cannon(65, 85, 0.9), *numbered("cannon_000{:02}.png", (1, 2, 3, 4, 5, 16, 17))
)
for _step in range(5):  # the smoke goes
    add(
        f"cannon_000{6 + 2 * _step:02}.png",
        130,
        170,
        lambda step=_step: cannon(65, 85 + max(0, 12 - 4 * step), 0.9, 0.4 * (step + 1)),
        f"cannon_000{7 + 2 * _step:02}.png",
    )
for _step in range(10):
    add(
        f"roll_000{_step:02}.png",
        200,
        156,
        lambda step=_step: rolling(step),
        *numbered("roll_000{:02}.png", range(_step + 10, 99, 10)),
    )
add(f"{ZONE}/glass.png", 260, 204, glass)
add(f"{ZONE}/branch.png", 400, 44, branch)
add(f"{ZONE}/trunk.png", 120, 560, trunk)
add(f"{ZONE}/carriage.png", 140, 74, carriage)

# For friends
PICTURES |= {
    "RerareZoruvave5InARowPublish.png": f"{ZONE}/button_Icon7_pressed.png",
    "RerareZoruvaveBonusPublish.png": f"{ZONE}/{PREFIX}Bonus.png",
}

LOADING = {
    f"{ZONE}_preload_{name}.png": picture
    for name, picture in {
        "background": (1248, 520, wide_meadow),
        "percentage_background": (240, 140, sign),
        "moustache": (120, 42, moustache),
        "orange_poof": (260, 260, lambda: big(lambda: fluffy("Icon3", apart=25, up=9))),
        "orange_poof_eye": (44, 36, lambda: lid("#ffab48", "#6b2a04")),
        "pink_poof": (260, 260, lambda: big(lambda: fluffy("Icon7", apart=27, up=12))),
        "pink_poof_eye": (44, 36, lambda: lid("#ff84cc", "#6b0a4c")),
        "left_hand": (60, 58, hand),
        "right_hand": (60, 58, lambda: f'<g transform="translate(60 0) scale(-1 1)">{hand()}</g>'),
        "hook_hand": (70, 50, hook),
        "left_flower": (200, 200, lambda: flower(100, 100, 1.5, "#ff6ac0")),
        "right_flower": (200, 200, lambda: flower(100, 100, 1.5, "#ffb21e")),
    }.items()
}
SOUNDS = {
    "Wild": "SB_electric",
    "Bonus": "Gift_Free_Rounds",
    "Scatter": "Gift_Free_Rounds",
    "ScatterSummary": "Gift_Level_Up",
    "BonusEntrance": "Gift_Free_Rounds",
    "BonusShooting": "SB_slot_bounce",
    "BonusStepWin": "coins",
    "BonusStepLose": "slots_reel_stop",
    "CuteSound1": "SB_tick",
    "CuteSound2": "SB_Light",
    "CuteSound3": "DB_sparkle_animation",
    "CuteSound4": "SB_bellring",
}
RULES = (
    ("WildCard", "Stands for every fluffy. A lightning takes it away with its line."),
    ("Scatter", "Three hearts anywhere bring eight free spins, and all wins are doubled."),
    (
        "Bonus",
        "Three cannons anywhere lead to the trees: touch a fluffy on each branch, and see what the cannon brings down.",
    ),
)
GAME = BoardGame(
    PREFIX,
    "Fluffies",
    COLORS,
    list(KINDS)[::-1],
    lambda: fluffy("Icon7", "laugh"),
    scene=meadow,
    rules=RULES,
    note="So many side by side, in a row or in a column, pay that times the bet on a line.",
    pictures=PICTURES,
    loading=LOADING,
    sounds={f"{PREFIX}{name}.wav": f"{file}.wav" for name, file in SOUNDS.items()},
)
