"""Zodiac Wheel: the wheel with its pointers, the scratch cards, and the lady whom the player dresses up."""
import math

from draw import at, ball, rounded, shape, star, symbol, text
from game_files import CLICK
from motifs import circle, curve, people, scaled, scenery
from motifs.emblems import zodiac
from sheets import gradients
from slot_kit import BoardGame

INK = "#0a0c2c"

# ---- The signs, each drawn with a line in a box of 100 × 100

FIRE, EARTH, AIR, WATER = (
    ("#ffb06a", "#e0341a", "#6b0a10"),
    ("#c8f08a", "#3c9c2c", "#0c3c10"),
    ("#fff0a0", "#e0a01e", "#7a4206"),
    ("#a8e8ff", "#2f7ad9", "#0a1e6b"),
)
SIGNS = {
    "Aries": (FIRE, "M50,88 V44 C50,12 16,8 16,32 C16,46 32,48 33,36 M50,44 C50,12 84,8 84,32 C84,46 68,48 67,36"),
    "Taurus": (EARTH, "M50,44 a22,22 0 1 0 0.1,0 M18,14 C24,40 38,43 50,43 C62,43 76,40 82,14"),
    "Gemini": (AIR, "M18,14 C38,28 62,28 82,14 M18,86 C38,72 62,72 82,86 M36,24 V76 M64,24 V76"),
    "Cancer": (
        WATER,
        "M30,30 a11,11 0 1 0 0.1,0 M70,48 a11,11 0 1 0 0.1,0 M19,40 C20,16 62,12 88,30 M81,60 C80,84 38,88 12,70",
    ),
    "Leo": (
        FIRE,
        "M30,46 a11,11 0 1 0 0.1,0 M38,50 C26,28 32,12 50,12 C74,12 74,34 64,52 C54,70 56,88 70,88 C80,88 84,80 84,74",
    ),
    "Virgo": (
        EARTH,
        (
            "M12,20 C22,16 24,26 24,34 V74 M24,34 C24,18 42,18 42,34 V74 M42,34 C42,18 60,18 60,34 V70 C60,84 72,90"
            " 84,88 M60,46 C74,32 90,44 82,60 C76,72 62,80 52,88"
        ),
    ),
    "Libra": (AIR, "M14,86 H86 M14,66 H38 C20,48 28,20 50,20 C72,20 80,48 62,66 H86"),
    "Scorpio": (
        WATER,
        (
            "M12,20 C22,16 24,26 24,34 V74 M24,34 C24,18 42,18 42,34 V74 M42,34 C42,18 60,18 60,34 V70 C60,84 72,86"
            " 86,78 M86,78 L76,66 M86,78 L76,90"
        ),
    ),
    "Sagittarius": (FIRE, "M16,84 L82,18 M52,18 H82 V48 M28,46 L54,72"),
    "Capricorn": (
        EARTH,
        (
            "M12,22 C24,16 28,30 28,40 V70 M28,40 C30,16 52,16 52,38 V64 C52,80 44,90 32,90 M52,62 C52,42 84,42 84,62"
            " C84,82 56,80 52,62"
        ),
    ),
    "Aquarius": (
        AIR,
        "M12,44 L27,30 L40,44 L54,30 L67,44 L80,30 L90,40 M12,72 L27,58 L40,72 L54,58 L67,72 L80,58 L90,68",
    ),
    "Pisces": (WATER, "M22,12 C46,34 46,66 22,88 M78,12 C54,34 54,66 78,88 M20,50 H80"),
}


def glyph(name, x, y, size, color="url(#gold)"):
    """With its middle at the place."""
    line = f'<path d="{SIGNS[name][1]}" fill="none" stroke-linecap="round" stroke-linejoin="round" '
    return (
        f'<g transform="translate({x - size / 2:.1f} {y - size / 2:.1f}) scale({size / 100:.3f})">{line}stroke="{INK}"'
        f' stroke-width="21"/>{line}stroke="#b96a08" stroke-width="11"/>{line}stroke="#fff0a8" stroke-width="7"/></g>'
    )


def tile(colors, name, body):
    """A cell of a card, 50 × 66."""
    return (
        gradients(**{f"tile{name}": colors})
        + rounded(2, 2, 46, 62, 9, f"url(#tile{name})", INK, 3)
        + '<path d="M10,7 H38" stroke="#fff" stroke-width="3" stroke-linecap="round" opacity="0.6"/>'
        + body
    )


def sign(name):
    colors = SIGNS[name][0]
    return tile(colors, colors[0][1:], glyph(name, 25, 34, 36))


def wild():
    return tile(
        ("#ffffff", "#ffd84a", "#b96a08"),
        "Wild",
        shape(star(25, 29, 20, 10), "url(#red)", INK, 3) + text(25, 58, 15, "WILD", "#fff", "#6a000c", 4),
    )


def bonus():
    return tile(
        ("#ffc8f5", "#c22a9c", "#5c0a4c"),
        "Bonus",
        ball(25, 28, 15, "purpleBall", "#2c0452")
        + f'<path d="{star(25, 28, 10, 4)}" fill="#fff6c0"/>'
        + text(25, 58, 12, "BONUS", "#fff6c0", "#3a0a2c", 4),
    )


# ---- The wheel, 290 × 290, and what turns around its middle

RADIUS = 145


def polar(angle, radius, middle=RADIUS):
    """Degrees from the top, clockwise."""
    return middle + radius * math.sin(math.radians(angle)), middle - radius * math.cos(math.radians(angle))


def sector(angle, inner, outer, fill, more=""):
    (a, b), (c, d), (e, f), (g, h) = (
        polar(angle + turn, r) for turn, r in ((-15, inner), (-15, outer), (15, outer), (15, inner))
    )
    return (
        f'<path d="M{a:.1f},{b:.1f} L{c:.1f},{d:.1f} A{outer},{outer} 0 0 1 {e:.1f},{f:.1f} L{g:.1f},{h:.1f}'
        f' A{inner},{inner} 0 0 0 {a:.1f},{b:.1f} Z" fill="{fill}" {more}/>'
    )


def wheel():
    body = '<circle cx="145" cy="145" r="143" fill="url(#gold)" stroke="#0a0c2c" stroke-width="4"/>'
    for index, (name, (colors, _)) in enumerate(SIGNS.items()):
        body += gradients(**{f"sector{colors[0][1:]}": colors})
        body += sector(index * 30, 82, 134, f"url(#sector{colors[0][1:]})", 'stroke="#ffe27a" stroke-width="2.5"')
    for index, name in enumerate(SIGNS):
        x, y = polar(index * 30, 108)
        body += f'<g transform="rotate({index * 30} {x:.1f} {y:.1f})">{glyph(name, x, y, 36)}</g>'
    body += (
        gradients(heaven=("#3c5ae0", "#141c6b", "#060a2c"))
        + '<circle cx="145" cy="145" r="82" fill="url(#heaven)" stroke="#ffe27a" stroke-width="4"/>'
    )
    body += "".join(
        f'<circle cx="{polar(i * 137, 20 + i * 17 % 52)[0]:.0f}" cy="{polar(i * 137, 20 + i * 17 % 52)[1]:.0f}"'
        f' r="{1 + i % 3 * 0.7:.1f}" fill="#fff"/>'
        for i in range(26)
    )
    return body


def pointer():
    """A golden hand that points up from the wheel's middle, 36 × 96."""
    return symbol(
        shape("M13,92 L15,34 H21 L23,92 Z", "url(#gold)", INK, 3)
        + shape("M18,2 L33,34 L18,27 L3,34 Z", "url(#red)", "#ffe27a", 3)
        + shape("M18,2 L33,34 L18,27 L3,34 Z", "none", INK, 1)
    )


def hub():
    return symbol(ball(30, 30, 26, "yellowBall", "#a86a00") + shape(star(30, 30, 17, 9, 8), "url(#gold)", "#a86a00", 2))


def shade():
    """Over a sign that hasn't won, 76 × 145, from the middle up."""
    return f'<g transform="translate({38 - RADIUS} 0)">' + sector(0, 82, 134, "#04061c", 'opacity="0.66"') + "</g>"


def sign_light(part):
    """Over a sign that has won, 76 × 66."""
    return (
        f'<g transform="translate({38 - RADIUS} 0)">'
        + sector(0, 80, 138, "#fff3a0", f'opacity="{0.15 + 0.3 * math.sin(math.pi * part):.2f}"')
        + sector(0, 80, 138, "none", f'stroke="#fffbe0" stroke-width="{4 + 4 * math.sin(math.pi * part):.1f}"')
        + "</g>"
    )


def comet():
    """On its way around the wheel, 310 × 310."""
    return "".join(
        f'<circle cx="{155 + 149 * math.sin(a):.1f}" cy="{155 - 149 * math.cos(a):.1f}" r="{6.5 - i * 0.3:.1f}"'
        f' fill="#fff6c0" opacity="{0.95 - i * 0.047:.2f}"/>'
        for i in range(20)
        for a in (-i * 0.05,)
    )


# ---- The cards, 250 × 150; what covers them is half as large


def card():
    stars = "".join(
        f'<path d="{star(x, y, r, r * 0.3, 4)}" fill="#fff" opacity="0.5"/>'
        for x, y, r in ((24, 26, 9), (226, 44, 7), (206, 18, 5), (52, 46, 5))
    )
    return (
        gradients(cardFace=("#5a7af0", "#24349c", "#0c1450"))
        + rounded(3, 3, 244, 144, 18, "url(#cardFace)", INK, 5)
        + rounded(7, 7, 236, 136, 14, "none", "url(#gold)", 4)
        + stars
        + rounded(14, 56, 222, 80, 12, "#060a2c", "#8aa2ff", 2)
    )


def card_glow():
    return (
        '<rect x="12" y="12" width="266" height="166" rx="26" fill="none" stroke="#ffe12e" stroke-width="22"'
        ' opacity="0.35"/><rect x="15" y="15" width="260" height="160" rx="22" fill="none" stroke="#fffbe0"'
        ' stroke-width="8"/>'
    )


def cover(scratched):
    """A card's foil, of which that part is scratched away, 125 × 75."""
    strokes = 7
    points = [(8, 12)] + [((117 if i % 2 == 0 else 8), 12 + (i + 0.6) * 56 / strokes) for i in range(strokes)]
    length = scratched * strokes
    path = [points[0]]
    for i in range(strokes):
        if length <= i:
            break
        part = min(1, length - i)
        path.append(
            (
                points[i][0] + (points[i + 1][0] - points[i][0]) * part,
                points[i][1] + (points[i + 1][1] - points[i][1]) * part,
            )
        )
    line = "M" + " L".join(f"{x:.0f},{y:.0f}" for x, y in path)
    name = f"foil{scratched * 100:.0f}"
    mask = (
        f'<mask id="{name}"><rect width="125" height="75" fill="#fff"/><path d="{line}" fill="none" stroke="#000"'
        f' stroke-width="{18 if scratched else 0}" stroke-linecap="round" stroke-linejoin="round"/></mask>'
    )
    marks = "".join(text(14 + i * 24, 32 + i % 2 * 26, 19, "?", "#fff6c0", "#a8640e", 3) for i in range(5))
    return (
        gradients(foil=("#fff3c0", "#e8b84a", "#b97a18"))
        + mask
        + f'<g mask="url(#{name})">{rounded(2, 2, 121, 71, 9, "url(#foil)", "#6b3a06", 2.5)}{marks}</g>'
    )


def not_played():
    return (
        gradients(dull=("#5a6488", "#343c5c", "#1c2238"))
        + f'<g opacity="0.94">{rounded(2, 2, 121, 71, 9, "url(#dull)", INK, 2.5)}</g>'
        + '<path d="M50,34 V26 Q50,14 62.5,14 Q75,14 75,26 V34" fill="none" stroke="#8a96bc" stroke-width="6"/>'
        + rounded(43, 32, 39, 28, 5, "#8a96bc", INK, 2.5)
    )


def cell_frame():
    return rounded(3, 3, 50, 66, 11, "none", INK, 6) + rounded(3, 3, 50, 66, 11, "none", "url(#gold)", 4)


def cell_sparks(part):
    """They run around a winning cell, 62 × 82."""
    around = (
        [(8 + 46 * i / 4, 6) for i in range(4)]
        + [(54, 6 + 70 * i / 5) for i in range(5)]
        + [(54 - 46 * i / 4, 76) for i in range(4)]
        + [(8, 76 - 70 * i / 5) for i in range(5)]
    )
    return "".join(
        f'<path d="{star(x, y, 7 * max(0.2, math.sin(math.pi * ((i / 6 + part) % 1))), 2, 4)}" fill="#fffbe0"/>'
        for i, (x, y) in enumerate(around)
    )


# ---- The sky


def heaven_stars(count):
    return "".join(
        f'<circle cx="{i * 397 % 1420 - 142}" cy="{i * 211 % 800 - 80}" r="{1 + i % 4 * 0.8:.1f}" fill="#fff"'
        f' opacity="{0.35 + i % 5 * 0.13:.2f}"/>'
        for i in range(count)
    )


def face(x, y, colors, name):
    return (
        f'<circle cx="{x}" cy="{y}" r="62" fill="url(#{name})" stroke="{INK}" stroke-width="5"/>'
        + gradients(**{name: colors})
        + "".join(
            f'<path d="M{x + s * 24 - 9},{y - 8} Q{x + s * 24},{y - 20} {x + s * 24 + 9},{y - 8}" fill="none"'
            ' stroke="#5c2a04" stroke-width="5" stroke-linecap="round"/>'
            for s in (-1, 1)
        )
        + f'<path d="M{x - 20},{y + 18} Q{x},{y + 38} {x + 20},{y + 18}" fill="none" stroke="#5c2a04" stroke-width="5"'
        f' stroke-linecap="round"/><circle cx="{x - 36}" cy="{y + 10}" r="9" fill="#ff7a3c" opacity="0.5"/>'
        f'<circle cx="{x + 36}" cy="{y + 10}" r="9" fill="#ff7a3c" opacity="0.5"/>'
    )


def sky(_game):
    """The sun and the moon on both sides of the wheel. The screen shows the middle four fifths."""
    body = (
        gradients(night=("#060a34", "#1c2a8c", "#6a4ac0"))
        + (
            '<g transform="translate(113.6 64) scale(0.8)"><rect x="-142" y="-80" width="1420" height="800"'
            ' fill="url(#night)"/>'
        )
        + heaven_stars(240)
    )
    body += '<ellipse cx="568" cy="232" rx="330" ry="230" fill="url(#glow)" opacity="0.35"/>'
    for points in (
        ((30, 300), (96, 262), (120, 330), (60, 372), (140, 384)),
        ((1010, 300), (1066, 268), (1110, 330), (1040, 372), (1092, 390)),
        ((372, 110), (420, 92), (400, 150)),
        ((740, 100), (764, 150), (716, 140)),
    ):
        body += (
            f'<path d="M{" L".join(f"{x},{y}" for x, y in points)}" fill="none" stroke="#8ab0ff" stroke-width="2"'
            ' opacity="0.55"/>'
        ) + "".join(f'<path d="{star(x, y, 8, 3, 4)}" fill="#fff"/>' for x, y in points)
    body += shape(star(210, 246, 104, 70, 16), "url(#gold)", INK, 5) + face(
        210, 246, ("#fff6c0", "#ffc83a", "#f0861a"), "sunFace"
    )
    body += (
        shape("M926,150 A98,98 0 1 0 1008,300 A80,80 0 1 1 926,150 Z", "url(#moonRim)", INK, 5)
        + gradients(moonRim=("#ffffff", "#d0dcff", "#8a9ce0"))
        + face(930, 244, ("#ffffff", "#dce6ff", "#9aaee8"), "moonFace")
    )
    body += (
        '<path d="M-142,372 Q200,348 568,366 T1278,372 V720 H-142 Z" fill="#0a0e40" opacity="0.75"/>'
        '<path d="M-142,372 Q200,348 568,366 T1278,372" fill="none" stroke="url(#gold)" stroke-width="4"/>'
    )
    return body + "</g>"


def lamp(lit):
    glow = '<circle cx="45" cy="45" r="44" fill="url(#glow)"/>' if lit else ""
    return (
        glow
        + shape(star(45, 45, 25, 12), "url(#bulbOn)" if lit else "url(#dullLamp)", INK, 4)
        + gradients(dullLamp=("#8a96d0", "#3c4a9c"))
    )


# ---- The lady, 240 × 420, and what she can wear

FAIR = people.SKIN["rosy"]
SKIN = gradients(ladySkin=FAIR[:3])
EDGE = FAIR[3]
LOOKS = (
    dict(hair="long", color="golden", hat="tiara"),
    dict(hair="wavy", color="red", hat="flowers"),
    dict(hair="bob", color="black"),
    dict(hair="curly", color="pink"),
    dict(hair="bun", color="violet"),
)


def head(hair="short", color="brown", **more):
    """In a box of 130 × 130. Any hair hides the short one."""
    return people.person(skin="rosy", hair=hair, color=color, eyes="#3a7ae8", wears=None, earrings="gold", **more)


def both_sides(start, *curves, axis=100):
    """An outline that is the same on both sides: curves from the middle above, on the right, to the middle below."""
    points = [start, *(curve[2:] for curve in curves)]
    left = "".join(
        f" Q{2 * axis - curve[0]},{curve[1]} {2 * axis - before[0]},{before[1]}"
        for curve, before in reversed(list(zip(curves, points)))
    )
    return f"M{start[0]},{start[1]}" + "".join(f" Q{a},{b} {c},{d}" for a, b, c, d in curves) + left + " Z"


def lady(slip=True, hair=True):
    """Her arms are drawn for themselves. What she has below a dress is hidden by each of them."""
    leg = (
        "M121,236 Q150,236 153,262 Q155,300 146,326 Q150,352 140,382 L143,398 H129 L128,382 Q124,350 129,326 Q122,290"
        " 121,236 Z"
    )
    shoe = "M127,386 Q134,394 144,388 L152,404 Q150,412 138,410 L132,402 L130,412 H126 Z"
    right = (
        shape(leg, "url(#ladySkin)", EDGE, 4)
        + curve("M143,256 Q146,296 139,322", "#fff", 4, 0.4)
        + shape(shoe, "url(#red)", "#5c000c", 3.6)
    )
    torso = both_sides(
        (120, 92),
        (131, 92, 131, 112),
        (133, 122, 158, 126),
        (166, 132, 160, 146),
        (152, 168, 144, 188),
        (148, 212, 156, 236),
        (140, 256, 120, 256),
        axis=120,
    )
    dressed = (
        both_sides(
            (120, 152), (134, 140, 148, 148), (152, 168, 143, 189), (150, 214, 166, 268), (144, 284, 120, 280), axis=120
        )
        if slip
        else both_sides(
            (120, 156), (134, 146, 146, 152), (150, 168, 142, 189), (146, 212, 152, 232), (134, 246, 120, 250), axis=120
        )
    )
    straps = (
        curve("M97,150 L104,124 M143,150 L136,124", "#c8b8ec", 5)
        + curve("M97,150 L104,124 M143,150 L136,124", "#fff", 2.6)
        + curve("M76,266 q7,9 15,5 q7,8 15,4 q7,8 14,4 q7,4 14,-4 q8,4 15,-4 q8,4 15,-5", "#ffd24a", 4)
        if slip
        else ""
    )
    return (
        SKIN
        + gradients(ladySilk=("#ffffff", "#f0e8ff", "#c8b8ec"))
        + symbol(
            right
            + f'<g transform="translate(240 0) scale(-1 1)">{right}</g>'
            + shape(torso, "url(#ladySkin)", EDGE, 4)
            + f'<path d="M109,104 Q120,116 131,104 L131,112 Q120,124 109,112 Z" fill="{EDGE}" opacity="0.3"/>'
            + curve("M92,131 Q104,128 114,132 M148,131 Q136,128 126,132", EDGE, 2.4, 0.5)
            + shape(dressed, "url(#ladySilk)", "#5c3c8c", 3.6)
            + straps
        )
        + at(120, 66, 0.95, head("bun" if hair else "short"))
    )


def hands(part):
    """Both arms, 240 × 140, from her shoulders up."""
    lift = 14 * part
    arm = f"M86,100 Q62,{112 - lift / 2:.1f} 46,{106 - lift / 2:.1f} Q34,{88 - lift:.1f} 29,{66 - lift:.1f}"
    fingers = "".join(
        curve(f"M26,{54 - lift:.1f} l{dx},{dy}", color, width)
        for color, width in ((EDGE, 11), (FAIR[1], 5.4))
        for dx, dy in ((-11, -10), (-4, -15), (5, -14), (13, -5))
    )
    one = (
        curve(arm, EDGE, 21)
        + fingers
        + circle(27, f"{55 - lift:.1f}", 10, EDGE)
        + curve(arm, FAIR[1], 13.4)
        + circle(27, f"{55 - lift:.1f}", 6.6, FAIR[1])
        + curve(f"M24,{72 - lift:.1f} L36,{69 - lift:.1f}", "#6b3300", 9)
        + curve(f"M24,{72 - lift:.1f} L36,{69 - lift:.1f}", "#ffd84a", 5)
    )
    return one + f'<g transform="translate(240 0) scale(-1 1)">{one}</g>'


ROBES = (
    ("#ff9ac8", "#e0246b", "#7a0a3c"),
    ("#a8e8ff", "#2f7ad9", "#0a1e6b"),
    ("#d0ff9a", "#3ca82c", "#0c4c10"),
    ("#fff0a0", "#f0a81e", "#9c5a06"),
    ("#dcb0ff", "#8a34d8", "#3c0a70"),
)
SKIRTS = (
    ((188, 84, 194, 208), (150, 228, 100, 224)),
    ((150, 92, 134, 142), (134, 172, 178, 214), (146, 230, 100, 222)),
    ((162, 96, 184, 204), (172, 222, 152, 208), (142, 224, 122, 212), (110, 224, 100, 212)),
    ((180, 62, 186, 126), (176, 146, 156, 134), (146, 150, 126, 138), (114, 152, 100, 140)),
    ((168, 90, 190, 186), (166, 196, 154, 222), (136, 198, 127, 202), (112, 212, 100, 228)),
)


def dress(kind):
    """From her bust down, 200 × 230."""
    skirt = SKIRTS[kind]
    folds = "".join(
        curve(
            (
                f"M{100 + side * 10},62"
                f" Q{100 + side * 22},{(skirt[0][1] + skirt[0][3]) / 2:.0f}"
                f" {100 + side * width},{min(skirt[0][3], 190) - 14}"
            ),
            color,
            4,
            shown,
        )
        for side, width, color, shown in (
            (-1, 34, "#fff", 0.5),
            (1, 34, INK, 0.25),
            (-1, 62 if kind != 1 else 24, "#fff", 0.35),
            (1, 62 if kind != 1 else 24, INK, 0.2),
        )
    )
    marks = "".join(
        f'<path d="{star(x, y, r, r * 0.42)}" fill="#fffbe0" stroke="#b96a08" stroke-width="1.4"/>'
        for x, y, r in ((100, 96, 11), (78, 122, 8), (122, 122, 8), (100, 146 if kind < 3 else 122, 8))
    )
    tiers = (
        curve(
            "M58,112 q14,15 28,4 q14,13 28,0 q14,11 28,-4 M42,160 q16,17 30,5 q14,15 28,3 q14,14 28,-3 q14,12 30,-5",
            "#f4ffd8",
            5,
            0.9,
        )
        if kind == 2
        else ""
    )
    return gradients(**{f"robe{kind}": ROBES[kind]}) + symbol(
        shape(both_sides((100, 22), (112, 4, 130, 12), (135, 32, 124, 53), *skirt), f"url(#robe{kind})", INK, 4)
        + folds
        + tiers
        + marks
        + curve("M70,12 Q88,4 100,22 Q112,4 130,12", "#fff6dc", 5)
        + shape("M76,47 Q100,56 124,47 L125,59 Q100,68 75,59 Z", "url(#gold)", INK, 3)
        + circle(100, 57, 6, "#fff", INK, 2.4)
    )


def wig(kind):
    """With her face, 170 × 200."""
    return at(85, 78, 0.95, head(**LOOKS[kind]))


def wings(kind):
    """Behind her, 300 × 210."""
    colors = (
        ("#ffffff", "#dce6ff", "#9ab0e8"),
        ("#ffd0f0", "#f07ac8", "#9c2a80"),
        ("#d0ffe8", "#4ad0a0", "#0c6b50"),
        ("#fff6c0", "#ffc83a", "#c27a0e"),
        ("#d0c0ff", "#7a5ae0", "#2a1480"),
    )[kind]
    one = (
        "M148,130 Q60,-10 12,26 Q-4,90 48,120 Q20,150 60,184 Q120,190 148,130 Z",
        "M148,130 Q90,0 20,10 Q40,40 24,60 Q50,76 34,100 Q60,110 50,138 Q100,150 148,130 Z",
        "M148,130 Q110,20 30,8 Q0,60 40,104 Q92,134 148,130 M148,130 Q80,130 52,168 Q80,206 148,130 Z",
        "M148,130 L20,10 L36,56 L8,66 L40,96 L20,118 L60,126 L56,156 Z",
        "M148,130 Q40,40 10,70 Q30,120 70,122 Q40,150 70,190 Q120,180 148,130 Z",
    )[kind]
    half = (
        shape(one, f"url(#wing{kind})", INK, 4)
        + '<path d="M140,126 Q100,84 60,70 M140,132 Q90,120 56,110" fill="none" stroke="#fff" stroke-width="4"'
        ' opacity="0.7" stroke-linecap="round"/>'
    )
    return gradients(**{f"wing{kind}": colors}) + symbol(
        half + f'<g transform="translate(300 0) scale(-1 1)">{half}</g>'
    )


def orb(kind):
    """On her hand, 80 × 80."""
    fill = ("blue", "red", "green", "gold", "purpleBall")[kind]
    return '<circle cx="40" cy="40" r="39" fill="url(#glow)"/>' + symbol(
        f'<circle cx="40" cy="40" r="27" fill="url(#{fill})" stroke="{INK}" stroke-width="4"/>'
        + f'<path d="{star(40, 42, 14, 6, 4 + kind)}" fill="#fff" opacity="0.85"/><ellipse cx="31" cy="27" rx="9"'
        ' ry="5" fill="#fff" opacity="0.8" transform="rotate(-30 31 27)"/>'
    )


def gift(kind):
    """The last step's, 120 × 120."""
    return gradients(**{f"box{kind}": ROBES[kind]}) + symbol(
        rounded(14, 46, 92, 66, 8, f"url(#box{kind})", INK, 4)
        + rounded(8, 34, 104, 22, 7, f"url(#box{kind})", INK, 4)
        + shape("M52,34 H68 V112 H52 Z", "url(#gold)", INK, 3)
        + shape("M60,34 Q30,4 26,24 Q26,38 60,34 Q94,38 94,24 Q90,4 60,34 Z", "url(#gold)", INK, 3)
    )


# ---- The bonus game's layout: the pages of the sky, of the sum, of the lady, of the welcome and the summary, and one
# for each step's items


def label(tag, x, y, size, color="255 247 214", words="", more="", font="LeagueSpartan-ExtraBold"):
    written = f"      text {words}\n" if words else ""
    return f"""    Label{f" {tag}" if tag else ""}
{written}      font Fonts/{font}.otf
      fontSize {size}
      fillColor {color}
      strokeSize 3
      strokeColor 10 12 60
      anchor 0.5 0.5
      position {x} {y}
{more}"""


def tagged(tag, frame, x, y, scale=1):
    return (
        f"    Sprite {tag}".rstrip()
        + f"\n      frame {frame}\n      position {x} {y}\n"
        + (f"      scale {scale}\n" if scale != 1 else "")
    )


def page(body):
    return "  Node\n    size 1136 640\n" + body


def plate(width, height, x, y):
    return (
        f"    NineSliceSprite\n      frame plate.png\n      capInsets 28 27 28 27\n      size {width} {height}\n     "
        f" anchor 0.5 0.5\n      position {x} {y}\n"
    )


def big_button(tag, x, y, words):
    return f"""    Menu 1
      SpriteMenuItem {tag}
        normal plate.png
        anchor 0.5 0.5
        position {x} {y}
        scale 1.15
        Label
          text {words}
          font Fonts/LeagueSpartan-ExtraBold.otf
          fontSize {26 if len(words) < 8 else 20}
          fillColor 255 240 190
          anchor 0.5 0.5
          position 125 28
"""


LADY = 250, 300  # her middle
WORN = (
    ("dress", 0, -41, 0.72),
    ("hair", 0, 122, 1.15),
    ("wing", 0, 35, 0.6),
    ("ball", 106, 160, 1.5),
    ("gift", 0, 0, 1.15),
)
ITEMS = (590, 392), (790, 392), (990, 392), (690, 212), (890, 212)


def step_page(step):
    name, _, _, scale = WORN[step]
    items = "".join(
        f"""      SpriteMenuItem {200 + option + 5 * step}
        normal dadado/dadado_bonus_girl_{name}_{option + 1}.png
        anchor 0.5 0.5
        position {x} {y}
        scale {scale}
"""
        for option, (x, y) in enumerate(ITEMS)
    )
    prizes = "".join(
        label(600 + option + 5 * step, x, y - 24, 44, "255 236 110") for option, (x, y) in enumerate(ITEMS)
    )
    return page("    Menu 1\n" + items + prizes)


def bonus_layout():
    x, y = LADY
    places = "".join(
        tagged(700 + i, f"dadado/dadado_bonus_girl_{name}_1.png", x + dx, y + dy)
        for i, (name, dx, dy, _) in enumerate(WORN[:4])
    )
    night = "    Sprite\n      frame dadado_balcony.png\n      position 568 320\n      scale 1.45\n"
    summary = (
        "    Sprite\n      frame rays.png\n      position 568 350\n      scale 2\n      opacity 120\n"
        + plate(660, 360, 568, 320)
        + label("", 568, 440, 54, "255 216 74", "BONUS WIN", font="LobsterTwo-BoldItalic")
        + label(300, 568, 345, 76, "255 236 150")
        + label(301, 568, 290, 24)
        + label(303, 568, 275, 24)
        + big_button(302, 568, 200, "BACK TO THE GAME")
    )
    welcome = (
        plate(700, 380, 568, 320)
        + label("", 568, 440, 58, "255 216 74", "pick_bonus_title", font="LobsterTwo-BoldItalic")
        + label("", 568, 335, 26, "255 255 255", "pick_bonus_rules", "      dimensions 600 0\n      align center\n")
        + big_button(100, 568, 205, "START")
    )
    pages = (
        night + label(500, 790, 516, 40, "255 216 74", font="LobsterTwo-BoldItalic"),
        plate(330, 62, 790, 62)
        + label("", 712, 62, 22, "255 216 110", "TIMES BET")
        + label(400, 840, 61, 38, "255 255 255"),
        tagged(800, "dadado/dadado_bonus_girl_girl_1.png", x, y)
        + places
        + tagged(900, "dadado/twohands_00000.png", x, y + 108),
        "",
        summary,
        welcome,
    )
    return (
        "# The lady whom the player dresses up: the sky, the sum, herself, the summary, the welcome, and the items of"
        " each step; written by\n# draw_games.py.\nNode\n  size 1136 640\n"
        + "".join(page(body) for body in pages)
        + "".join(step_page(step) for step in range(5))
        + "end\n"
    )


# ---- The pack


def balcony():
    """Above the clouds. The screen shows some two thirds of it, the lady left of the middle."""

    def baluster(x):
        return shape(
            f"M{x - 7},404 Q{x - 15},424 {x - 6},436 L{x - 8},446 H{x + 8} L{x + 6},436 Q{x + 15},424 {x + 7},404 Z",
            "url(#stone)",
            INK,
            3,
        )

    rail = (
        "".join(baluster(x) for x in range(10, 1136, 34))
        + rounded(-10, 390, 1160, 16, 4, "url(#stone)", INK, 4)
        + rounded(-10, 444, 1160, 14, 4, "url(#stone)", INK, 4)
    )
    lines = "".join(
        (
            f'<path d="M{" L".join(f"{x},{y}" for x, y in points)}" fill="none" stroke="#a8c0ff" stroke-width="2"'
            ' opacity="0.5"/>'
        )
        + "".join(f'<path d="{star(x, y, 8, 3, 4)}" fill="#fff"/>' for x, y in points)
        for points in (
            ((500, 180), (560, 150), (610, 196), (680, 170), (720, 220)),
            ((800, 300), (850, 260), (900, 290), (880, 340)),
            ((230, 250), (262, 214), (240, 170)),
        )
    )
    mist = "".join(
        scenery.cloud(x, y, size, "#c8b0ff", "#5c3cb0", 0.9)
        for x, y, size in (
            (60, 386, 1.1),
            (260, 396, 1),
            (470, 380, 1.1),
            (690, 396, 1.2),
            (900, 380, 1.1),
            (1090, 396, 1),
        )
    )
    floor = scenery.tiles(452, "#8c84e0", "#3c2c94")
    carpet = (
        f'<ellipse cx="349" cy="484" rx="128" ry="24" fill="url(#red)" stroke="{INK}" stroke-width="4"/>'
        '<ellipse cx="349" cy="484" rx="114" ry="18" fill="none" stroke="url(#gold)" stroke-width="4"/>'
    )
    return (
        scenery.sky("night", (349, 214))
        + lines
        + mist
        + gradients(stone=("#ffffff", "#c8c0f0", "#7a6cc0"))
        + rail
        + floor
        + carpet
        + "".join(scenery.column(x, 470, 420, 40, ("#f4f0ff", "#b4a8e8", "#6a58b8")) for x in (196, 940))
    )


def numbered(name, size, draw, count):
    return {f"dadado/{name}_{i + 1}.png": (*size, lambda i=i: draw(i)) for i in range(count)}


def animation(frames, drawings, size, draw):
    """So many drawings for the frames of these names; a missing one repeats the one before."""
    return {
        name: (*size, lambda part=part: draw(part))
        for i, name in enumerate(frames)
        if i % (len(frames) // drawings) == 0
        for part in (i / (len(frames) - 1),)
    }


def large(draw):
    """A cell for the pay table, 100 × 132."""
    return scaled(2, draw())


PICTURES = {f"dadado/{name}.png": (50, 66, lambda name=name: sign(name)) for name in SIGNS}
PICTURES |= {
    f"dadado/{name}.png": look
    for name, look in {
        "WildCard": (50, 66, wild),
        "Bonus": (50, 66, bonus),
        "Bonus_win": (
            50,
            66,
            lambda: tile(("#ffffff", "#ffe27a", "#f0a21a"), "Won", text(25, 42, 13, "BONUS", "#fff", "#6b0a3c", 5)),
        ),
        "wheel": (290, 290, wheel),
        "pointer": (36, 96, pointer),
        "hub": (60, 60, hub),
        "shade": (76, 145, shade),
        "comet": (310, 310, comet),
        "card": (250, 150, card),
        "card_glow": (290, 190, card_glow),
        "dadado_scratch_inactive": (125, 75, not_played),
        "dadado_cell_bg": (56, 72, lambda: rounded(4, 4, 48, 64, 10, "#fff3a0")),
        "frame_gold": (56, 72, cell_frame),
        "lamp": (90, 90, lambda: lamp(False)),
        "lamp_lit": (90, 90, lambda: lamp(True)),
        "DadadoSigns": (100, 132, lambda: large(lambda: sign("Leo"))),
        "DadadoWildCard": (100, 132, lambda: large(wild)),
        "DadadoBonus": (100, 132, lambda: large(bonus)),
        "dadado_bonus_girl_girl_1": (240, 420, lady),
        "dadado_bonus_girl_girl_2": (240, 420, lambda: lady(slip=False)),
        "dadado_bonus_girl_girl_3": (240, 420, lambda: lady(slip=False, hair=False)),
    }.items()
}
for _name, _size, _draw in (
    ("dress", (200, 230), dress),
    ("hair", (170, 200), wig),
    ("wing", (300, 210), wings),
    ("ball", (80, 80), orb),
    ("gift", (120, 120), gift),
):
    PICTURES |= numbered(f"dadado_bonus_girl_{_name}", _size, _draw, 5)
PICTURES |= animation([f"dadado/scratcher{i + 1:04}.png" for i in range(38)], 9, (125, 75), cover)
PICTURES |= animation([f"dadado/dadado_win_icon_animation_{i + 1:04}.png" for i in range(36)], 6, (62, 82), cell_sparks)
PICTURES |= animation(
    [f"dadado/dadado_win_dadado_animation_{i + 16:04}.png" for i in range(18)], 6, (76, 66), sign_light
)
PICTURES |= animation([f"dadado/twohands_000{i:02}.png" for i in range(33)], 5, (240, 140), hands)

GAME = BoardGame(
    "Dadado",
    "Zodiac Wheel",
    ("#a8c8ff", "#1c2fa8", "#080c3d"),
    [],
    icon=zodiac,
    scene=sky,
    pictures=PICTURES,
    rules=(
        ("Signs", "Two or more signs of a card that the pointers show win its prize, each of them once."),
        ("WildCard", "Counts on every card."),
        ("Bonus", "Leads to the lady of the stars: dress her up, and win with all that she wears."),
    ),
    backgrounds={"balcony": balcony},
    files={"bonus_wide.ccbi": bonus_layout()},
    heightened=("", "_bonus"),
    sounds={
        f"dadado{name}.wav": file
        for name, file in {
            "PlusButton": CLICK,
            "MinusButton": CLICK,
            "Paytable": CLICK,
            "IndicatorStop": "slots_reel_stop.wav",
            "Win": "slots_win.wav",
            "MegaWin": "Gift_Level_Up.wav",
            "BonusWin": "Gift_Free_Rounds.wav",
            "BonusPick": CLICK,
            "BonusWinningOption": "Coins_Credited.wav",
            "BonusStrikeOut": "slots_reel_stop.wav",
            "BonusTransitionBetweenScreens": "SB_enter.wav",
            "BonusGameOver": CLICK,
        }.items()
    },
)
