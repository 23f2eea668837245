"""Dwarf Mine: the dwarfs, the mine, and the drawing of tickets."""
import json
import math

from draw import ball, button, rounded, shape, star, symbol, text
from game_files import BELL, CLICK
from motifs import around, sunbeams
from sheets import CONTENT, gradients
from slot_kit import BoardGame

ZONE = "rozoduzederu"
IRON = "#8a9ab8", "#4a5a7c", "#1c2640"
INK = "#2c1608"

# ---- The dwarfs, each in a box of 150 × 190: they stand or they cheer

EYES = {
    "open": "".join(
        f'<ellipse cx="{x}" cy="84" rx="6" ry="7.5" fill="#1d0f0a"/><circle cx="{x + 2}" cy="81" r="2.4" fill="#fff"/>'
        for x in (61, 89)
    ),
    "glad": (
        '<path d="M53,86 Q61,74 69,86 M81,86 Q89,74 97,86" fill="none" stroke="#1d0f0a" stroke-width="4.5"'
        ' stroke-linecap="round"/>'
    ),
    "shut": (
        '<path d="M53,83 Q61,92 69,83 M81,83 Q89,92 97,83" fill="none" stroke="#1d0f0a" stroke-width="4.5"'
        ' stroke-linecap="round"/>'
    ),
}


def arm(side, up, coat):
    """The left one, or its mirror image."""
    if up:
        path, hand = "M40,124 Q14,112 12,74 L30,70 Q34,98 54,108 Z", (20, 62)
    else:
        path, hand = "M42,114 Q16,124 18,152 L36,154 Q38,136 54,132 Z", (27, 160)
    body = (
        shape(path, coat, INK, 4)
        + f'<circle cx="{hand[0]}" cy="{hand[1]}" r="11" fill="url(#dwarfSkin)" stroke="{INK}" stroke-width="4"/>'
    )
    return body if side == "left" else f'<g transform="translate(150 0) scale(-1 1)">{body}</g>'


def dwarf(name, coat, beard, hat, extra="", held="", eyes="open", cheers=False, width=1.0):
    """`hat` and `extra` (on the face) are drawn over him, `held` into his right hand as it hangs."""
    coat_fill, beard_fill = f"url(#coat{name})", f"url(#beard{name})"
    face = EYES["glad" if cheers else eyes]
    mouth = (
        '<path d="M64,107 Q75,124 86,107 Z" fill="#7b1420" stroke="#3a0a10" stroke-width="3"/>'
        if cheers
        else '<path d="M67,109 Q75,115 83,109" fill="none" stroke="#5c2a1a" stroke-width="4" stroke-linecap="round"/>'
    )
    tool = f'<g transform="translate({-7 if cheers else 0} {-98 if cheers else 0})">{held}</g>' if held else ""
    feet = "".join(
        f'<ellipse cx="{x}" cy="177" rx="21" ry="11" fill="url(#dwarfBoot)" stroke="{INK}" stroke-width="4"/>'
        for x in (53, 97)
    )
    body = (
        feet
        + shape("M44,110 H106 Q122,140 116,170 H34 Q28,140 44,110 Z", coat_fill, INK, 4)
        + shape("M33,146 H117 L118,161 H32 Z", "url(#dwarfBelt)", INK, 3)
        + rounded(64, 143, 22, 21, 4, "url(#gold)", INK, 3)
        + rounded(70, 149, 10, 9, 2, "#5c3410")
    )
    head = (
        f'<ellipse cx="36" cy="88" rx="10" ry="13" fill="url(#dwarfSkin)" stroke="{INK}" stroke-width="4"/>'
        f'<ellipse cx="114" cy="88" rx="10" ry="13" fill="url(#dwarfSkin)" stroke="{INK}" stroke-width="4"/>'
        f'<ellipse cx="75" cy="86" rx="40" ry="36" fill="url(#dwarfSkin)" stroke="{INK}" stroke-width="4"/>'
        '<ellipse cx="48" cy="98" rx="9" ry="6" fill="#ff7a5c" opacity="0.5"/><ellipse cx="102" cy="98" rx="9" ry="6"'
        ' fill="#ff7a5c" opacity="0.5"/>'
    )
    hair = shape(
        (
            "M36,92 Q30,126 50,142 Q60,158 75,160 Q90,158 100,142 Q120,126 114,92 Q106,108 94,102 Q84,94 75,100 Q66,94"
            " 56,102 Q44,108 36,92 Z"
        ),
        beard_fill,
        INK,
        4,
    )
    nose = ball(75, 96, 10, "dwarfNose", "#8a3a1c")
    return gradients(
        **{f"coat{name}": coat, f"beard{name}": beard},
        dwarfSkin=("#ffe0bd", "#f5b483", "#d98a58"),
        dwarfBoot=("#8a5a34", "#4a2a12"),
        dwarfBelt=("#7a4a22", "#3a1e0a"),
        dwarfNose=("#ffc79c", "#f08a5c", "#c9603a"),
    ) + symbol(
        f'<g transform="translate({75 - 75 * width:.1f} 0) scale({width} 1)">'
        + body
        + "</g>"
        + arm("left", cheers, coat_fill)
        + arm("right", cheers, coat_fill)
        + tool
        + head
        + hair
        + mouth
        + face
        + nose
        + hat
        + extra
    )


def pointed(name, light, dark, lamp=True):
    """A miner's hat, whose tip hangs to the side."""
    light_on = ball(75, 50, 11, "bulbOn", "#7a4303") if lamp else ""
    return (
        gradients(**{f"hat{name}": (light, dark)})
        + shape(
            "M34,62 Q40,22 70,12 Q100,2 124,22 Q104,22 106,36 Q114,48 116,62 Q75,44 34,62 Z", f"url(#hat{name})", INK, 4
        )
        + ball(126, 23, 9, "dwarfPom", "#8a7a64")
        + gradients(dwarfPom=("#ffffff", "#f5ead0", "#cbb48a"))
        + shape("M30,66 Q75,42 120,66 L118,76 Q75,54 32,76 Z", "url(#dwarfBelt)", INK, 3)
        + light_on
    )


def arty(cheers=False):
    beret = (
        gradients(beret=("#ff8a5c", "#c22a1e", "#7a0f14"))
        + shape("M28,64 Q20,28 66,20 Q118,14 126,44 Q126,62 106,66 Q72,48 28,64 Z", "url(#beret)", INK, 4)
        + '<path d="M74,20 L80,8" stroke="#2c1608" stroke-width="7" stroke-linecap="round"/>'
    )
    brush = shape("M22,166 L26,118 L34,118 L32,166 Z", "url(#gold)", INK, 3) + shape(
        "M24,120 Q18,104 31,94 Q40,106 36,120 Z", "#35b5f0", INK, 3
    )
    stain = (
        '<circle cx="60" cy="132" r="0"/><circle cx="108" cy="138" r="5" fill="#43c8ff"/><circle cx="42" cy="136" r="4"'
        ' fill="#ffe12e"/>'
    )
    return dwarf(
        "Arty", ("#fff3d8", "#e8c48a", "#b98a4a"), ("#ffb45c", "#d9661e", "#8a340c"), beret, stain, brush, cheers=cheers
    )


def looky(cheers=False):
    glasses = (
        '<path d="M40,82 H110" stroke="#2c1608" stroke-width="7"/>'
        + "".join(
            f'<circle cx="{x}" cy="83" r="17" fill="#d5fbff" fill-opacity="0.3" stroke="url(#gold)" stroke-width="6"/>'
            f'<circle cx="{x}" cy="83" r="20" fill="none" stroke="#2c1608" stroke-width="2.5"/>'
            f'<path d="M{x - 9},79 Q{x - 6},71 {x + 1},71" fill="none" stroke="#fff" stroke-width="4"'
            ' stroke-linecap="round"/>'
            for x in (58, 92)
        )
        + EYES["glad" if cheers else "open"]
    )
    return dwarf(
        "Looky",
        ("#a8f07a", "#3c9c2c", "#14500f"),
        ("#e8b07a", "#9c5a2c", "#5c2c10"),
        pointed("Looky", "#8cf04a", "#1c7a1e"),
        glasses,
        cheers=cheers,
    )


def nappy(cheers=False):
    dreams = (
        ""
        if cheers
        else "".join(text(x, y, size, "z", "#fff", "#1c3a8c", 5) for x, y, size in ((116, 66, 26), (132, 46, 34)))
    )
    return dwarf(
        "Nappy",
        ("#b8d8ff", "#4a7ae0", "#1c3a8c"),
        ("#ffffff", "#d8dcec", "#9aa2c4"),
        pointed("Nappy", "#c8dcff", "#3c5cc8", lamp=False),
        dreams,
        eyes="shut",
        cheers=cheers,
    )


def wisy(cheers=False):
    glasses = (
        '<path d="M70,84 Q75,79 80,84" fill="none" stroke="#5c3410" stroke-width="4"/>'
        + "".join(
            f'<circle cx="{x}" cy="84" r="13" fill="#fff" fill-opacity="0.25" stroke="#5c3410" stroke-width="4"/>'
            for x in (58, 92)
        )
        + EYES["glad" if cheers else "open"]
    )
    book = (
        shape("M6,146 Q24,138 44,146 V182 Q24,174 6,182 Z", "#fff8e6", INK, 4)
        + '<path d="M12,182 Q26,174 44,182 L50,176 V142" fill="none" stroke="#2f6ad0" stroke-width="5"/>'
        '<path d="M13,156 Q25,151 38,156 M13,164 Q25,159 38,164 M13,172 Q25,167 32,170" fill="none" stroke="#b08a5a"'
        ' stroke-width="2.5"/>'
    )
    return dwarf(
        "Wisy",
        ("#dca8ff", "#8a3ad0", "#43107a"),
        ("#ffffff", "#f0ecff", "#b8a8d8"),
        pointed("Wisy", "#d09aff", "#5c1c9c"),
        glasses,
        f'<g transform="translate(0 -8)">{book}</g>',
        cheers=cheers,
    )


def yummy(cheers=False):
    leg = (
        gradients(roast=("#ffce7a", "#d9802e", "#8a3c0c"))
        + '<path d="M26,172 L30,150" stroke="#2c1608" stroke-width="13" stroke-linecap="round"/>'
        '<path d="M26,172 L30,150" stroke="#fff8e6" stroke-width="7" stroke-linecap="round"/>'
        + shape("M22,152 Q6,132 18,112 Q34,98 46,116 Q54,136 38,152 Z", "url(#roast)", INK, 4)
        + '<ellipse cx="25" cy="124" rx="4" ry="9" fill="#fff" opacity="0.6" transform="rotate(14 25 124)"/>'
    )
    return dwarf(
        "Yummy",
        ("#ffd08a", "#e0861e", "#8a440a"),
        ("#7a4a2c", "#4a2410", "#2a1006"),
        pointed("Yummy", "#ffc04a", "#c2600a"),
        "",
        leg,
        cheers=cheers,
        width=1.16,
    )


def king(cheers=False):
    crown = (
        shape("M34,66 L28,24 L54,42 L75,8 L96,42 L122,24 L116,66 Q75,48 34,66 Z", "url(#gold)", INK, 4)
        + ball(28, 23, 7, "redBall", "#5c000c")
        + ball(75, 10, 8, "redBall", "#5c000c")
        + ball(122, 23, 7, "redBall", "#5c000c")
        + ball(75, 42, 7, "greenBall", "#0b4d0c")
    )
    sign = rounded(16, 158, 118, 30, 9, "url(#red)", "url(#gold)", 4) + text(
        75, 182, 27, "WILD", "url(#gold)", "#3a0a02", 7
    )
    return dwarf(
        "King", ("#ff8a7a", "#c2141e", "#6b0010"), ("#fff6c0", "#ffc83a", "#b96a08"), crown, sign, cheers=cheers
    )


DWARFS = {"Arty": arty, "Looky": looky, "Nappy": nappy, "Wisy": wisy, "Yummy": yummy, "Wild": king}


# ---- What else comes into a cell, in the same box


def rays(x, y, radius, count=14):
    return sunbeams(x, y, radius, count, opacity=0.55, digits=1)


def ticket(words="", x=0, y=0, width=120, height=74, size=27):
    """Torn off a roll."""
    notches = "".join(f"a5,5 0 0 1 0,10 v{(height - 40) / 3:.1f} " for _ in range(3))
    edge = f"M{x + 8},{y} H{x + width - 8} V{y + 5} {notches}V{y + height} H{x + 8} V{y} Z"
    return (
        shape(edge, "url(#gold)", INK, 4)
        + rounded(x + 16, y + 8, width - 34, height - 16, 6, "none", "#a8500a", 3)
        + (text(x + width / 2, y + height / 2 + size * 0.35, size, words, "url(#red)", "#fff6c0", 5) if words else "")
    )


def bonus_ticket():
    return rays(75, 95, 74) + symbol(
        f'<g transform="rotate(-9 75 95)">{ticket("BONUS", 4, 66, 142, 66, 31)}</g>'
        + "".join(
            shape(star(x, y, r, r * 0.45), "#fffbe0", "#e08e00", 2)
            for x, y, r in ((22, 46, 12), (124, 146, 14), (118, 40, 8))
        )
    )


def lantern():
    glass = shape("M44,76 H106 L112,140 H38 Z", "url(#lampGlass)", INK, 4)
    return (
        gradients(lampGlass=("#ffffff", "#ffe98a", "#ff9a1e"), iron=IRON)
        + rays(75, 108, 74)
        + symbol(
            '<path d="M52,54 Q52,20 75,20 Q98,20 98,54" fill="none" stroke="#2c1608" stroke-width="10"/>'
            '<path d="M52,54 Q52,20 75,20 Q98,20 98,54" fill="none" stroke="#8a9ab8" stroke-width="5"/>'
            + shape("M40,76 Q44,50 75,48 Q106,50 110,76 Z", "url(#iron)", INK, 4)
            + glass
            + shape("M75,86 Q96,112 84,130 Q75,138 66,130 Q54,112 75,86 Z", "url(#red)", "#8f2a00", 3)
            + shape("M75,106 Q86,120 79,130 Q75,133 71,130 Q64,120 75,106 Z", "#fff3a0", "none", 0)
            + shape("M32,140 H118 V156 H32 Z", "url(#iron)", INK, 4)
            + text(75, 176, 25, "FREE SPINS", "#fff6c0", "#3a0a02", 8)
        )
    )


# ---- The mine


def gem(x, y, size, light, dark):
    """A crystal that stands in the rock."""
    return (
        f'<g transform="translate({x} {y}) scale({size})">'
        + shape("M-14,0 L-20,-30 L-4,-52 L10,-34 L8,0 Z", dark, INK, 3)
        + shape("M-4,0 L-4,-52 L10,-34 L8,0 Z", light, "none", 0)
        + shape("M6,0 L12,-26 L24,-34 L30,-14 L22,0 Z", light, INK, 3)
        + '<path d="M-14,-28 L-8,-40" stroke="#fff" stroke-width="4" stroke-linecap="round"/></g>'
    )


def beam(x, y, width, height):
    """A timber with its grain."""
    grain = (
        "".join(
            f'<path d="M{x + width * part:.0f},{y + 8} V{y + height - 8}" stroke="#3c1e0a" stroke-width="2.5"'
            ' opacity="0.5"/>'
            for part in (0.3, 0.62)
        )
        if height > width
        else "".join(
            f'<path d="M{x + 10},{y + height * part:.0f} H{x + width - 10}" stroke="#3c1e0a" stroke-width="2.5"'
            ' opacity="0.5"/>'
            for part in (0.3, 0.64)
        )
    )
    return rounded(x, y, width, height, 7, "url(#timber)" if height <= width else "url(#post)", INK, 5) + grain


def mine(_game):
    """A hall in the rock: timber, lamps, crystals, and ledges for the miners. The screen shows the middle four
    fifths."""
    body = gradients(
        rock=("#4a2e20", "#6e4630", "#3a2014"),
        far=("#ffce7a", "#a8622a", "#4a2414"),
        timber=("#d9964a", "#8a5222"),
        floor=("#a8703c", "#4a2810"),
    )
    body += (
        '<linearGradient id="post"><stop offset="0" stop-color="#6b3c16"/><stop offset="0.4"'
        ' stop-color="#d9964a"/><stop offset="1" stop-color="#6b3c16"/></linearGradient>'
    )
    body += (
        '<g transform="translate(113.6 64) scale(0.8)"><rect x="-142" y="-80" width="1420" height="800"'
        ' fill="url(#rock)"/>'
    )
    for i in range(90):  # stones
        x, y, r = i * 397 % 1420 - 142, i * 173 % 640 - 80, 14 + i * 7 % 34
        body += (
            f'<path d="M{x - r},{y} L{x - r * 0.5},{y - r * 0.7} L{x + r * 0.6},{y - r * 0.6} L{x + r},{y + r * 0.2}'
            f' L{x},{y + r * 0.6} Z"'
            f" fill=\"#{('7c5038', '5a3826', '3e2418')[i % 3]}\" opacity=\"0.55\"/>"
        )
    body += (
        '<path d="M250,520 Q240,150 568,120 Q896,150 886,520 Z" fill="#2a140c"/><path d="M276,520 Q266,174 568,146'
        ' Q870,174 860,520 Z" fill="url(#far)"/>'
    )
    body += '<ellipse cx="568" cy="330" rx="240" ry="190" fill="url(#glow)" opacity="0.8"/>'
    for x, y, s, light, dark in (
        (330, 470, 1.5, "#b8fff0", "#1c9c8c"),
        (800, 474, 1.6, "#ffc8f5", "#c22a9c"),
        (420, 440, 0.9, "#d5fbff", "#1c6ad0"),
        (712, 440, 0.9, "#fff3a0", "#d98a0e"),
    ):
        body += gem(x, y, s, light, dark)
    for side in ("", 'transform="translate(1136 0) scale(-1 1)"'):  # ledges
        body += f"<g {side}>" + shape(
            "M-160,322 Q90,300 236,322 Q262,334 244,356 Q160,392 60,384 L-160,400 Z", "url(#floor)", INK, 5
        )
        body += '<path d="M-150,334 Q110,314 220,332" fill="none" stroke="#d9a05a" stroke-width="5" opacity="0.7"/></g>'
    body += beam(232, 130, 40, 420) + beam(864, 130, 40, 420) + beam(196, 92, 744, 44)
    for x, y, s, light, dark in (
        (40, 324, 1.1, "#ffc8f5", "#c22a9c"),
        (1092, 324, 1.1, "#d5fbff", "#1c6ad0"),
        (36, 500, 1.8, "#d5fbff", "#1c6ad0"),
        (1096, 500, 1.8, "#b8fff0", "#1c9c8c"),
    ):
        body += gem(x, y, s, light, dark)
    body += (
        '<path d="M-142,478 Q300,456 568,466 T1278,478 V720 H-142 Z" fill="url(#floor)"/>'
        '<path d="M-142,478 Q300,456 568,466 T1278,478" fill="none" stroke="#2c1608" stroke-width="5"/>'
    )
    for x in (252, 884):
        body += (
            f'<circle cx="{x}" cy="190" r="70" fill="url(#glow)"/><path d="M{x},136 V168" stroke="{INK}"'
            ' stroke-width="5"/>'
            + shape(f"M{x - 15},176 H{x + 15} L{x + 11},212 H{x - 11} Z", "url(#bulbOn)", INK, 4)
            + shape(f"M{x - 17},178 Q{x},158 {x + 17},178 Z", "url(#darkGold)", INK, 3)
        )
    return body + "</g>"


def hole():
    """A dwarf comes out of it."""
    return (
        '<ellipse cx="90" cy="27" rx="86" ry="25" fill="#d9964a" stroke="#2c1608" stroke-width="5"/><ellipse cx="90"'
        ' cy="27" rx="70" ry="17" fill="#1c0c06"/><path d="M24,26 Q90,58 156,26 Q140,44 90,44 Q40,44 24,26"'
        ' fill="#5c3014" opacity="0.8"/>'
    )


def win_board():
    """Hangs from the timber: the prize, and what has become of it."""
    chains = "".join(
        f'<path d="M{x},0 V30" stroke="#2c1608" stroke-width="11"/><path d="M{x},0 V30" stroke="#c9d2e6"'
        ' stroke-width="5" stroke-dasharray="9 5"/>'
        for x in (70, 410)
    )
    lamps = "".join(
        f'<circle cx="{x}" cy="{y}" r="5.5" fill="url(#bulbOn)" stroke="#7c4413" stroke-width="2"/>'
        for y in (30, 168)
        for x in range(34, 460, 59)
    )
    return (
        gradients(plank=("#e8ae62", "#a8642a", "#6b3a14"))
        + chains
        + rounded(6, 18, 468, 160, 18, "url(#plank)", INK, 6)
        + rounded(22, 42, 436, 66, 14, "#2a1208", "url(#gold)", 4)
        + rounded(22, 114, 436, 44, 14, "#2a1208", "url(#darkGold)", 3)
        + lamps
    )


def pickaxe():
    return symbol(
        '<path d="M20,112 L78,30" stroke="#2c1608" stroke-width="15" stroke-linecap="round"/><path d="M20,112 L78,30"'
        ' stroke="#c9823c" stroke-width="8" stroke-linecap="round"/>'
        + shape("M28,14 Q72,4 104,34 Q120,56 118,84 Q106,62 88,48 Q64,28 28,14 Z", "url(#pick)", INK, 4)
    ) + gradients(pick=("#f2f6ff", "#9aa8c8", "#5a688c"))


def boulder():
    return symbol(
        shape("M8,74 L16,34 L46,10 L88,16 L112,46 L114,76 Q60,92 8,74 Z", "#7c5a46", INK, 5)
        + shape("M46,10 L88,16 L74,44 L36,42 Z", "#a8826a", "none", 0)
        + gem(60, 74, 0.9, "#fff3a0", "#d98a0e")
    )


# ---- The drawing of tickets: two ladies look on, one of them with the player


def lady(name, gown, hair, crown, mood, collar, frown):
    """In a box of 180 × 260."""
    mouth = {
        "glad": '<path d="M74,106 Q90,128 106,106 Z" fill="#a8142a" stroke="#5c0a14" stroke-width="3"/>',
        "calm": (
            '<path d="M78,109 Q90,117 102,109" fill="none" stroke="#8a1420" stroke-width="5" stroke-linecap="round"/>'
        ),
        "cross": (
            '<path d="M76,116 Q90,102 104,116" fill="none" stroke="#8a1420" stroke-width="5" stroke-linecap="round"/>'
        ),
    }[mood]
    brows = f'<path d="{frown if mood == "cross" else "M60,67 Q69,59 78,66 M102,66 Q111,59 120,67"}"'
    eyes = "".join(
        f'<ellipse cx="{x}" cy="80" rx="7" ry="9" fill="#1d0f0a"/><circle cx="{x + 2}" cy="76" r="3" fill="#fff"/>'
        f'<path d="M{x - 9},76 L{x - 14},71" stroke="#1d0f0a" stroke-width="3"/>'
        for x in (70, 110)
    )
    hands = (
        ("M50,164 Q14,140 20,96 L38,94 Q40,126 66,146 Z", (28, 86))
        if mood == "glad"
        else ("M52,160 Q22,186 42,206 L54,194 Q50,182 68,170 Z", (50, 204))
    )
    arms = "".join(
        f"<g {flip}>"
        + shape(hands[0], f"url(#gown{name})", INK, 4)
        + f'<circle cx="{hands[1][0]}" cy="{hands[1][1]}" r="11" fill="url(#ladySkin)" stroke="{INK}"'
        ' stroke-width="4"/></g>'
        for flip in ("", 'transform="translate(180 0) scale(-1 1)"')
    )
    return gradients(**{f"gown{name}": gown, f"hair{name}": hair}, ladySkin=("#fff0dc", "#ffd0a8", "#e0a078")) + symbol(
        shape("M40,60 Q34,14 90,14 Q146,14 140,60 Q152,120 134,142 H46 Q28,120 40,60 Z", f"url(#hair{name})", INK, 4)
        + shape("M66,144 H114 Q128,176 146,246 Q90,262 34,246 Q52,176 66,144 Z", f"url(#gown{name})", INK, 4)
        + '<path d="M58,206 Q90,218 122,206" fill="none" stroke="#fff" stroke-width="5" opacity="0.5"/>'
        + arms
        + shape("M62,146 Q90,164 118,146 L112,134 H68 Z", collar, INK, 4)
        + f'<ellipse cx="90" cy="84" rx="42" ry="44" fill="url(#ladySkin)" stroke="{INK}" stroke-width="4"/>'
        + shape("M47,82 Q48,36 90,36 Q132,36 133,82 Q126,60 90,47 Q54,60 47,82 Z", f"url(#hair{name})", INK, 3)
        + '<ellipse cx="62" cy="98" rx="9" ry="6" fill="#ff7a7a" opacity="0.5"/><ellipse cx="118" cy="98" rx="9" ry="6"'
        ' fill="#ff7a7a" opacity="0.5"/>'
        + eyes
        + brows
        + ' fill="none" stroke="#3a1a10" stroke-width="4" stroke-linecap="round"/>'
        + '<path d="M88,92 Q92,98 88,99" fill="none" stroke="#c27a50" stroke-width="3"/>'
        + mouth
        + crown
    )


def princess(mood):
    bow = shape("M90,24 Q62,2 58,24 Q62,42 90,28 Q118,42 122,24 Q118,2 90,24 Z", "url(#red)", INK, 4) + ball(
        90, 25, 8, "yellowBall", "#a86a00"
    )
    return lady(
        "Princess",
        ("#ffe98a", "#ffc02e", "#d98a0e"),
        ("#5a3a2c", "#2c160e"),
        bow,
        mood,
        "#fff",
        "M60,70 L79,61 M120,70 L101,61",
    )


def queen(mood):
    crown = shape("M56,36 L50,0 L72,18 L90,-6 L108,18 L130,0 L124,36 Q90,24 56,36 Z", "url(#gold)", INK, 4) + ball(
        90, 20, 6, "purpleBall", "#2c0452"
    )
    head = lady(
        "Queen",
        ("#b06aff", "#5c1c9c", "#2a0a4c"),
        ("#2a2a3c", "#0c0c1c"),
        crown,
        mood,
        "url(#red)",
        "M60,60 L79,69 M120,60 L101,69",
    )
    return f'<g transform="translate(0 8)">{head}</g>'


def stone(chosen=False, won=False):
    """A cell of the board, 80 × 80."""
    fill = "url(#gold)" if chosen or won else "url(#slab)"
    return (
        gradients(slab=("#c9a88a", "#8a664a", "#5a3e2a"))
        + shape("M10,16 L24,6 L60,5 L74,18 L75,60 L62,75 L20,75 L6,62 Z", fill, INK, 4)
        + (
            '<path d="M14,20 L26,11 H56" fill="none" stroke="#fff" stroke-width="4" stroke-linecap="round"'
            ' opacity="0.65"/>'
        )
        + (gem(40, 66, 0.92, "#b8fff0", "#1c9c8c") if won else "")
    )


def cross():
    return symbol(
        '<path d="M16,16 L64,64 M64,16 L16,64" stroke="#3a0008" stroke-width="19" stroke-linecap="round"/>'
        '<path d="M16,16 L64,64 M64,16 L16,64" stroke="#f23a3a" stroke-width="11" stroke-linecap="round"/>'
    )


def shine(color):
    return (
        f'<radialGradient id="shine{color[1:]}"><stop offset="0.2" stop-color="{color}" stop-opacity="0.95"/>'
        f'<stop offset="1" stop-color="{color}" stop-opacity="0"/></radialGradient><circle cx="65" cy="65" r="65"'
        f' fill="url(#shine{color[1:]})"/>'
    )


def burst(part):
    """Sparks that fly out of a cell, 100 × 100."""
    reach, size = 12 + 34 * part, 13 * math.sin(math.pi * (0.15 + 0.8 * part))
    return "".join(
        f'<path d="{star(x, y, size, size * 0.4)}"'
        f' fill="{("#fff6c0", "#ffd84a", "#b8fff0")[i % 3]}" stroke="#a86a00" stroke-width="1.5"/>'
        for i, (x, y) in enumerate(around(50, 50, reach, 9))
    )


def play_button(fill, outline, pressed=False):
    return button(220, 84, fill, outline, text(110, 52, 38, "PLAY", "#fff", outline, 7), pressed)


def payout_board(rows):
    lines = "".join(rounded(16, 58 + i * 58, 208, 48, 10, "#2a1208", "url(#gold)", 3) for i in range(rows))
    return (
        rounded(4, 4, 232, 62 + rows * 58, 18, "url(#plank)", INK, 6)
        + gradients(plank=("#e8ae62", "#a8642a", "#6b3a14"))
        + lines
    )


def payout_line():
    return rounded(3, 3, 214, 54, 12, "none", "#5c1400", 8) + rounded(3, 3, 214, 54, 12, "none", "#ffe12e", 4)


# ---- Layouts


def dwarf_layout(name):
    """He comes out of his hole, waits, and jumps when he wins."""
    frame = f"{ZONE}/RozoduZederu{name}"
    glad = (
        f"""      frame
        0 {frame}_glad.png
"""
        if name in DWARFS
        else ""
    )
    return f"""# Comes out of its hole, waits, and jumps when it wins; written by draw_games.py.
Node
  size 150 190
  timeline Appear
    duration 0.5
  timeline Idle
    duration 2.4
    next Idle
  timeline Win
    duration 0.9
    next Win
  timeline Disappear
    duration 0.3
  Sprite
    frame glow.png
    position 75 96
    scale 2.4 2.8
    opacity 0
    in Win
      opacity
        0 140
        0.45 255 sineInOut
        0.9 140 sineInOut
  Sprite
    frame {frame}.png
    anchor 0.5 0
    position 75 0
    in Appear
      scale
        0 0.5 0
        0.3 0.9 1.12 sineOut
        0.5 1 1 sineInOut
    in Idle
      scale
        0 1 1
        1.2 1.03 0.96 sineInOut
        2.4 1 1 sineInOut
    in Win
{glad}      position
        0 75 0
        0.3 75 26 sineOut
        0.6 75 0 sineIn
        0.9 75 0
      scale
        0 1.06 0.92
        0.15 0.96 1.05 sineOut
        0.6 1 1
        0.75 1.08 0.9 sineOut
        0.9 1.06 0.92 sineInOut
    in Disappear
      scale
        0 1 1
        0.3 0.6 0 sineIn
end
"""


def flying_layout(name):
    """Grows on its way from the cell to the middle of the screen, which is the layout's origin."""
    return f"""# Flies from its cell to the middle of the screen; written by draw_games.py.
Node
  size 150 190
  timeline Default Timeline
    duration 0.8
    next Animate
  timeline Animate
    duration 1.4
  Sprite
    frame rays.png
    scale 1.6
    opacity 0
    in Animate
      opacity
        0 0
        0.3 255
        1.1 255
        1.4 0
      rotation
        0 0
        1.4 70
  Sprite
    frame {ZONE}/RozoduZederu{name}.png
    position 75 95
    in Default Timeline
      position
        0 75 95
        0.8 0 0 sineInOut
      scale
        0 1
        0.8 2.2 sineInOut
    in Animate
      position
        0 0 0
      scale
        0 2.2
        0.35 2.5 sineInOut
        0.7 2.2 sineInOut
        1.1 2.5 sineInOut
        1.4 0 backIn
end
"""


def payouts():
    """What so many winning tickets bring, as the server has it."""
    with open(f"{CONTENT}/Server/BonusGames/{ZONE}.json") as steps:
        return [
            option["RewardValue"]
            for option in sorted(json.load(steps)[0]["Options"], key=lambda option: int(option["Name"]))
        ]


def label(tag, x, y, size, words, color):
    return f"""  Label {tag}
    text {words}
    font Fonts/LeagueSpartan-ExtraBold.otf
    fontSize {size}
    fillColor {color}
    strokeSize 2
    strokeColor 44 18 6
    anchor 0.5 0.5
    position {x} {y}
"""


def lottery():
    """Of the bonus game's page: the stones to choose from, their numbers, and what the tickets pay."""
    places = [(262 + column * 86, 432 - row * 84) for row in range(4) for column in range(5)]
    stones = "".join(
        f"""  SpriteMenuItem {i + 1}
    normal {ZONE}/stone.png
    selected {ZONE}/stone_chosen.png
    anchor 0.5 0.5
    position {x} {y}
"""
        for i, (x, y) in enumerate(places)
    )
    numbers = "".join(label(i + 1, x, y, 30, i + 1, "248 248 248") for i, (x, y) in enumerate(places))
    rows = "".join(
        label(i + 1, 816, 196 + i * 58, 30, f"x {value}", "255 236 150") for i, value in enumerate(payouts())
    )
    return {
        f"bonus_{name}.ccbi": f"# {comment}; written by draw_games.py.\n{root}\n{body}end\n"
        for name, comment, root, body in (
            ("stones", "The stones to choose from", "Menu", stones),
            ("numbers", "Their numbers", "Node", numbers),
            ("payouts", "What so many winning tickets pay, from the lowest row up", "Node", rows),
        )
    }


def stamp(draw):
    """A dwarf's head, 70 × 70."""
    return f'<circle cx="35" cy="35" r="34" fill="url(#gold)"/><g transform="translate(-3 -1) scale(0.5)">{draw()}</g>'


BURSTS = 7  # drawings for the 35 frames of the sparks
PICTURES = {
    f"{ZONE}/RozoduZederu{name}{ending}.png": (150, 190, lambda draw=draw, glad=glad: draw(glad))
    for name, draw in DWARFS.items()
    for ending, glad in (("", False), ("_glad", True))
}
PICTURES |= {
    f"{ZONE}/{name}.png": look
    for name, look in {
        "RozoduZederuBonus": (150, 190, bonus_ticket),
        "RozoduZederuScatter": (150, 190, lantern),
        "hole": (180, 56, hole),
        "win_board": (480, 182, win_board),
        "pickaxe": (130, 130, pickaxe),
        "boulder": (120, 90, boulder),
        "stone": (80, 80, stone),
        "stone_chosen": (80, 80, lambda: stone(True)),
        "ticket": (120, 74, lambda: symbol(ticket("?", size=44))),
        "payout_board": (240, 360, lambda: payout_board(5)),
        "payout_line": (220, 60, payout_line),
        "play": (220, 84, lambda: play_button("url(#green)", "#07380a")),
        "play_pressed": (220, 84, lambda: play_button("url(#green)", "#07380a", True)),
        "play_off": (220, 84, lambda: gradients(iron=IRON) + play_button("url(#iron)", "#1c2030")),
    }.items()
}
PICTURES |= {
    f"{ZONE}/{lady.__name__}_{mood}.png": (180, 260, lambda lady=lady, mood=mood: lady(mood))
    for lady in (princess, queen)
    for mood in ("calm", "glad", "cross")
}
PICTURES |= {
    f"{ZONE}_bonus_{name}.png": look
    for name, look in {
        "win_cell": (80, 80, lambda: stone(won=True)),
        "fail_cell_cross": (80, 80, cross),
        "win_cell_shine": (130, 130, lambda: shine("#ffe12e")),
        "fail_cell_shine": (130, 130, lambda: shine("#ff5a4a")),
    }.items()
}
PICTURES |= {
    f"RozoduZederu{event}Publish.png": (70, 70, lambda draw=draw: stamp(draw))
    for event, draw in (("5InARow", king), ("Bonus", yummy))
}
PICTURES |= {
    f"Cell/Cell_{i * 35 // BURSTS + 1:04}.png": (100, 100, lambda i=i: burst(i / (BURSTS - 1))) for i in range(BURSTS)
}

GAME = BoardGame(
    "RozoduZederu",
    "Dwarf Mine",
    ("#ffe0a0", "#8a6a3c", "#2c1a0c"),
    ["Yummy", "Wisy", "Nappy", "Looky", "Arty"],
    icon=lambda: f'<g transform="translate(16 0) scale(0.68)">{yummy(True)}</g>',
    scene=mine,
    pictures=PICTURES,
    rules=(
        ("Wild", "Becomes the dwarf who has come most often."),
        ("Scatter", "A lantern brings five free spins, and all wins are doubled."),
        ("Bonus", "A ticket leads to the lottery: choose your stones, and see which of them the tickets open."),
    ),
    files={f"RozoduZederu{name}AnimationContainer.ccbi": dwarf_layout(name) for name in (*DWARFS, "Bonus", "Scatter")}
    | {f"RozoduZederuGame{name}Animation.ccbi": flying_layout(name) for name in ("Bonus", "Scatter")}
    | lottery(),
    sheets=[
        f"{ZONE}_{name}" for name in ("bonus_animation", "scatter_animation", "5_in_a_row_publish", "bonus_publish")
    ],
    heightened=("", "_bonus"),
    note="So many dwarfs win so many times the prize on the board.",
    sounds={f"RozoduZederu{name}.wav": "Coins_Credited.wav" for name in DWARFS}
    | {
        f"rozoduzederu_{name}.wav": file
        for name, file in {
            "cell_appear": "slots_reel_stop.wav",
            "cell_match": "slots_win.wav",
            "game_bonus_animation": "Gift_Free_Rounds.wav",
            "game_scatter_animation": "Gift_Free_Rounds.wav",
            "scatter_summary": "Gift_Level_Up.wav",
            "auto_play_tap": CLICK,
            "increase_tap": CLICK,
            "decrease_tap": CLICK,
            "pay_table_tap": CLICK,
            "bonus_choose_cell": CLICK,
            "bonus_play_button_tap": "SB_startspin.wav",
            "bonus_win_cell_open": BELL,
        }.items()
    },
)
