"""Cupid's Wheel: arrows circle around a wheel of love and show what wins on scratch cards. In the bonus game cupids
shoot at hearts."""
import math
from functools import partial

from control_bars import bar_with
from draw import at, headline, rounded, shape, star, symbol, text
from game_files import BELL, CHEER, CLICK, STOP, WON, Board, picks, round_end
from layouts import (
    CREAM,
    GOLD,
    MIDDLE,
    Node,
    include,
    label,
    layout,
    menu,
    node,
    page,
    plate,
    plate_button,
    scene_page,
    sprite,
    stretched,
    tell_friends,
    timeline,
    title,
)
from motifs import around, circle, curve, ellipse, people, scenery, sunbeams, sweets, treasures
from sheets import alone, gradients
from slot_kit import BoardGame

ZONE, PREFIX = "rezividizaruveri", "RezividizAruveri"
INK, ROSE = "#5c0a30", ("#ffd0e4", "#f0508c", "#9c1450")

# ---- The icons; those of the wheel stand around it in this order

SIGNS = {
    "Heart": treasures.heart,
    "Perfume": treasures.perfume,
    "Cupcake": sweets.cupcake,
    "Ring": treasures.ring,
    "Butterfly": treasures.butterfly,
    "Champagne": treasures.champagne,
    "Gift": treasures.gift,
    "Necklace": treasures.necklace,
    "Key": treasures.key,
    "Lollipop": sweets.lollipop,
    "Ruby": treasures.ruby,
    "Rings": treasures.rings,
}
STEP = 360 / len(SIGNS)
SHADES = ("#ff8cb8", "#fff0f6", "#e0407c", "#ffd0e0")


def broken_heart():
    """Isn't on the wheel."""
    body = gradients(stone=("#e8dce8", "#a894ac", "#5c4864")) + shape(
        "M65,118 Q10,78 10,42 Q12,14 40,14 Q58,16 65,34 Q72,16 90,14 Q118,14 120,42 Q120,78 65,118 Z",
        "url(#stone)",
        "#2c1c34",
        5,
    )
    return symbol(
        body + curve("M65,32 L54,52 L74,66 L56,84 L66,116", "#2c1c34", 7) + curve("M24,40 Q26,26 40,26", "#fff", 6, 0.7)
    )


def special(word, motif):
    return symbol(
        circle(65, 62, 60, "url(#gold)", INK, 4)
        + gradients(plaque=ROSE)
        + circle(65, 62, 48, "url(#plaque)", INK, 3)
        + at(65, 54, 0.66, motif())
        + text(65, 118, 36 if len(word) < 6 else 30, word, "url(#gold)", "#5c0a30", 10)
    )


def scatter():
    return special("FREE", people.cupid)


def quiver():
    """A heart with an arrow through it."""
    return treasures.heart() + symbol(
        curve("M16,104 L112,26", "#6b3300", 11)
        + curve("M16,104 L112,26", "#ffd84a", 6)
        + shape("M124,16 L118,42 L98,22 Z", "url(#gold)", "#6b3300", 3)
        + shape("M8,112 l16,4 l10,-10 l-6,-14 l-14,6 Z", "url(#red)", INK, 3)
    )


def bonus():
    return special("BONUS", quiver)


ICONS = SIGNS | {"BrokenHeart": broken_heart, "Scatter": scatter, "Bonus": bonus}


# ---- The wheel, 420 × 420; what belongs to a sector has the wheel's middle below it

RADIUS, HUB = 186, 58


def sector_path(outer=RADIUS, inner=HUB, turn=STEP / 2, x=0, y=0):
    a = math.radians(turn)
    return (
        f"M{x - inner * math.sin(a):.1f},{y - inner * math.cos(a):.1f}"
        f" L{x - outer * math.sin(a):.1f},{y - outer * math.cos(a):.1f} A{outer},{outer} 0"
        " 0 1"
        f" {x + outer * math.sin(a):.1f},{y - outer * math.cos(a):.1f}"
        f" L{x + inner * math.sin(a):.1f},{y - inner * math.cos(a):.1f} A{inner},{inner} 0"
        f" 0 0 {x - inner * math.sin(a):.1f},{y - inner * math.cos(a):.1f} Z"
    )


def wheel():
    body = circle(210, 210, 206, "url(#gold)", INK, 5) + circle(210, 210, 190, "#fff", INK, 3)
    for i in range(len(SIGNS)):
        body += (
            f'<path d="{sector_path()}" fill="{SHADES[i % 4]}" stroke="#c8285c" stroke-width="2.5"'
            f' transform="translate(210 210) rotate({i * STEP})"/>'
        )
    lamps = "".join(
        circle(round(210 + 198 * math.sin(a), 1), round(210 - 198 * math.cos(a), 1), 5, "url(#bulbOn)", "#7c4413", 2)
        for a in (math.tau * i / 36 for i in range(36))
    )
    return body + lamps


def hub():
    """130 × 130."""
    return (
        circle(65, 65, 60, "url(#gold)", INK, 4)
        + gradients(middle=ROSE)
        + circle(65, 65, 50, "url(#middle)", INK, 3)
        + at(65, 68, 0.62, quiver())
    )


def wedge(color, opacity, rim=""):
    """110 × 190 with the wheel's middle below its lower edge."""
    return (
        f'<path d="{sector_path(x=55, y=190)}" fill="{color}" opacity="{opacity}" stroke="{rim or "none"}"'
        ' stroke-width="5"/>'
    )


def glow():
    """520 × 520."""
    beams = sunbeams(260, 260, 256, 24, wide=0.1, color="#fff0a0", opacity=0.7)
    return beams + circle(260, 260, 232, "url(#glow)")


def arrow():
    """56 × 92: points to the wheel, down."""
    return symbol(
        shape("M28,88 L10,58 H22 V20 H34 V58 H46 Z", "url(#gold)", "#6b3300", 4)
        + shape("M28,36 Q4,22 6,10 Q12,-2 28,10 Q44,-2 50,10 Q52,22 28,36 Z", "url(#red)", INK, 3.5)
        + ellipse(16, 12, 5, 3.5, "#fff", opacity=0.8, turn=-30)
    )


def burst(step):
    """110 × 110."""
    size = (20, 38, 52, 50)[step]
    return (
        f'<path d="{star(55, 55, size, size * 0.45, 9)}" fill="#fff6b0" opacity="{(1, 0.95, 0.7, 0.3)[step]}"/>'
        + "".join(at(round(x, 1), round(y, 1), 0.14, treasures.heart()) for x, y in around(55, 55, size * 0.8, 6))
    )


# ---- The scratch cards, 190 × 214


def card():
    return (
        gradients(face=("#fff4f8", "#ffc8dc", "#f088b0"))
        + symbol(
            rounded(4, 4, 182, 204, 18, "url(#face)", INK, 4) + rounded(9, 9, 172, 194, 14, "none", "url(#gold)", 4)
        )
        + rounded(18, 166, 154, 32, 14, "#5c0a30", "url(#gold)", 2.5)
    )


def not_played():
    return (
        f'<g opacity="0.86">{rounded(4, 4, 182, 204, 18, "#3c2c48", "#1c1024", 4)}</g>'
        + curve("M76,104 V84 Q76,62 95,62 Q114,62 114,84 V104", "#a894b8", 9)
        + rounded(66, 100, 58, 46, 8, "#a894b8", "#1c1024", 3)
        + circle(95, 120, 7, "#3c2c48")
    )


def frame_light():
    return rounded(4, 4, 182, 204, 18, "none", "#fff6b0", 9)


def tile(lit=False):
    """70 × 70."""
    return rounded(2, 2, 66, 66, 10, "#fff6b0" if lit else "#ffffff", "#ffb81c" if lit else "#e08cb0", 4 if lit else 2)


def foil(step):
    """160 × 152, and how much of it is scratched away."""
    strokes, length = 6, 6 * step / 6
    path, x = "M10,14", 10
    for i in range(strokes):
        if length <= i:
            break
        x = 150 if i % 2 == 0 else 10
        path += f" L{x},{14 + (i + 0.6) * 126 / strokes:.0f}"
    mask = (
        f'<mask id="scratched"><rect width="160" height="152" fill="#fff"/><path d="{path}" fill="none" stroke="#000"'
        f' stroke-width="{36 if step else 0}" stroke-linecap="round" stroke-linejoin="round"/></mask>'
    )
    hearts = "".join(
        f'<g transform="translate({8 + i % 4 * 37} {6 + i // 4 * 37}) scale(0.26)"'
        f' opacity="0.75">{alone(treasures.heart(("#fff0f6", "#ff8cb8", "#d83c78"), "#a0305c"))}</g>'
        for i in range(16)
    )
    return (
        gradients(cover=("#ffe4ee", "#e8a0bc", "#b8587c"))
        + mask
        + f'<g mask="url(#scratched)">{rounded(1, 1, 158, 150, 12, "url(#cover)", INK, 2)}{hearts}</g>'
    )


# ---- Cupid, 220 × 240, in clouds. He looks to the left, with his bow before him


def cupid(pose=0):
    """0 rests, 1 draws the bow, 2 has shot, 3 laughs."""
    head = people.person(
        lady=False,
        skin="rosy",
        face="round",
        hair="curly",
        color="golden",
        eyes="#3a8ae0",
        wears=None,
        mouth="grin",
        brows="raised",
        size=0.9,
        turn=-1.5,
        tilt=(0, -4, 5, 8)[pose],
    )
    skin = ("#ffd8c0", "#f8b090", "#c87050")
    wing = shape(
        "M128,118 Q180,60 214,72 Q218,100 200,112 Q214,126 198,138 Q196,156 174,156 Q150,158 132,142 Z",
        "url(#feather)",
        "#8c6cb0",
        4,
    ) + curve("M142,128 Q176,96 200,88 M146,136 Q176,122 194,122", "#fff", 4, 0.8)
    body = shape("M84,112 Q68,150 82,188 Q104,208 132,190 Q146,152 130,112 Z", "url(#body)", "#8c3c1c", 4) + shape(
        "M78,168 Q104,184 138,166 L140,196 Q108,216 80,196 Z", "#ffffff", "#8c6cb0", 4
    )
    legs = "".join(
        shape(f"M{x},194 q-6,24 -22,28 q-4,12 10,12 q22,-2 32,-36 Z", "url(#body)", "#8c3c1c", 4) for x in (94, 122)
    )
    pull = (22, 44, 10, 14)[pose]
    bow = (
        curve("M34,66 Q-10,132 34,196", "#6b3300", 11)
        + curve("M34,66 Q-10,132 34,196", "#ffd84a", 6)
        + curve(f"M34,66 L{34 + pull},130 L34,196", "#fff", 3)
    )
    dart = (
        ""
        if pose == 2
        else curve(f"M{34 + pull},130 H-2", "#6b3300", 8)
        + curve(f"M{34 + pull},130 H0", "#ffe27a", 4)
        + at(4, 130, 0.2, treasures.heart())
    )
    arms = (
        curve(f"M92,134 Q66,140 {22 if pose < 3 else 26},130", "#8c3c1c", 20)
        + curve(f"M92,134 Q66,140 {22 if pose < 3 else 26},130", "#f8c0a4", 13)
        + curve(f"M122,134 Q104,152 {44 + pull},132", "#8c3c1c", 20)
        + curve(f"M122,134 Q104,152 {44 + pull},132", "#f8c0a4", 13)
    )
    return (
        gradients(body=skin, feather=("#ffffff", "#fff0fa", "#e4b4e0"))
        + scenery.cloud(112, 214, 0.92, "#ffffff", "#ffb8d8", 1)
        + symbol(wing + legs + body + at(104, 70, 0.86, head) + bow + dart + arms)
    )


CUPID_SIZE = 224, 244


# ---- The bonus game


def gate():
    """Heaven: clouds and a sunset."""
    return scenery.sky("magic", (880, 130)) + "".join(
        scenery.cloud(x, y, size, "#fff0fa", "#ff9cc8", 0.95)
        for x, y, size in (
            (120, 420, 1.2),
            (380, 470, 1.4),
            (700, 440, 1.3),
            (1000, 470, 1.5),
            (60, 580, 1.8),
            (300, 600, 1.8),
            (560, 590, 1.9),
            (820, 600, 1.8),
            (1080, 590, 1.9),
        )
    )


def closed_heart(lit=False):
    """120 × 110."""
    return (circle(60, 55, 54, "url(#glow)") if lit else "") + (
        '<g transform="translate(2 -4) scale(0.89)">'
        f'{alone(treasures.heart(("#ffe0ec", "#ff5a94", "#a8104c") if lit else ("#ffb0c8", "#f0286c", "#84002c")))}'
        "</g>"
    )


def opened_heart(grey=False):
    colors = ("#f0e8f4", "#b8a8c4", "#6c5c80") if grey else ("#fffbe0", "#ffd24a", "#c87c14")
    return ("" if grey else circle(60, 55, 56, "url(#glow)")) + (
        '<g transform="translate(2 -4) scale(0.89)">'
        f'{alone(treasures.heart(colors, "#3c2c4c" if grey else "#7a3c04"))}</g>'
    )


PICTURES = {f"{ZONE}/{name}.png": (130, 130, draw) for name, draw in ICONS.items()}
PICTURES |= {f"{ZONE}/{PREFIX}{name}.png": f"{ZONE}/{name}.png" for name in ("Heart", "Scatter", "Bonus")}
PICTURES |= {
    f"{ZONE}_{name}.png": (*size, draw)
    for name, size, draw in (
        ("wheel", (420, 420), wheel),
        ("hub", (130, 130), hub),
        ("shade", (110, 190), partial(wedge, "#3c0a2c", 0.62)),
        ("light", (110, 190), partial(wedge, "#fff6a0", 0.5, "#ffe12e")),
        ("glow", (520, 520), glow),
        ("arrow", (56, 92), arrow),
        ("card", (190, 214), card),
        ("not_played", (190, 214), not_played),
        ("frame_light", (190, 214), frame_light),
        ("tile", (70, 70), tile),
        ("tile_lit", (70, 70), partial(tile, True)),
    )
}
PICTURES |= {f"{ZONE}_foil_{i}.png": (160, 152, partial(foil, i)) for i in range(7)}
PICTURES |= {f"{ZONE}_burst_{i}.png": (110, 110, partial(burst, i)) for i in range(4)}
PICTURES[f"{ZONE}_window.png"] = (
    240,
    260,
    lambda: gradients(air=("#8c5ce0", "#f08ac8", "#ffe0c0"))
    + rounded(4, 4, 232, 252, 30, "url(#air)", "url(#gold)", 6)
    + circle(120, 130, 100, "url(#glow)", opacity=0.7),
)
CUPIDS = {f"{ZONE}_cupid_{i}.png": (*CUPID_SIZE, partial(cupid, i)) for i in range(4)}
HEARTS = {
    f"{ZONE}_heart_{name}.png": (120, 110, draw)
    for name, draw in (
        ("closed", closed_heart),
        ("aimed", partial(closed_heart, True)),
        ("open", opened_heart),
        ("left", partial(opened_heart, True)),
    )
}


# ---- Layouts of what moves


def film(picture, *frames):
    return {"frame": [(time, f"{ZONE}_{picture}_{number}.png") for time, number in frames]}


def moving(about, *parts, size=(0, 0), **lengths):
    """With a timeline for each of the names."""
    return layout(
        f"{about}.",
        *parts,
        size=size,
        timelines=[timeline(name.replace("_", " "), seconds) for name, seconds in lengths.items()],
    )


def seen(*times):
    return {"opacity": list(times)}


SECTOR = moving(
    "A sector of the wheel",
    sprite(
        f"{ZONE}_light.png", anchor=(0.5, 0), opacity=0, during={"win": seen((0, 0), (0.2, 255), (0.5, 90), (0.8, 255))}
    ),
    sprite(
        f"{ZONE}/Heart.png",
        (0, 138),
        scale=0.5,
        tag=7,
        during={"win": {"scale": [(0, 0.5), (0.3, 0.66, "sineOut"), (0.8, 0.58, "sineInOut")]}},
    ),
    sprite(f"{ZONE}_shade.png", anchor=(0.5, 0), opacity=0, during={"grey": seen((0, 0), (0.3, 255))}),
    win=0.8,
    grey=0.3,
    rest=0.1,
)
ARROW = moving(
    "An arrow at the wheel's edge",
    sprite(
        f"{ZONE}_arrow.png",
        (0, 232),
        during={
            "hit": {"position": [(0, (0, 232)), (0.15, (0, 216), "out 2"), (0.5, (0, 232), "bounceOut")]},
            "explode": seen((0, 255), (0.15, 0)),
            "spawn": {"position": [(0, (0, 330)), (0.2, (0, 232), "in 2")]},
        },
    ),
    sprite(
        f"{ZONE}_burst_0.png",
        (0, 232),
        opacity=0,
        during={
            "explode": film("burst", (0, 0), (0.12, 1), (0.24, 2), (0.36, 3)) | seen((0, 255), (0.45, 255), (0.5, 0))
        },
    ),
    hit=0.5,
    explode=0.5,
    spawn=0.2,
    rest=0.1,
)
GLOW = moving(
    "The light behind the wheel",
    sprite(
        f"{ZONE}_glow.png",
        opacity=0,
        during={"win": seen((0, 0), (0.3, 255), (1.6, 255), (2, 120)) | {"rotation": [(0, 0), (2, 60)]}},
    ),
    win=2,
    rest=0.1,
)
CUPID = moving(
    "Cupid",
    sprite(
        f"{ZONE}_cupid_0.png",
        during={
            "laugh": film("cupid", (0, 3), (1.2, 0))
            | {
                "position": [
                    (0, (0, 0)),
                    (0.3, (0, 18), "sineOut"),
                    (0.6, (0, 0), "sineIn"),
                    (0.9, (0, 14), "sineOut"),
                    (1.2, (0, 0), "sineIn"),
                ]
            },
            "shoot": film("cupid", (0, 1), (0.3, 2), (0.8, 0)),
            "shoot often": film("cupid", *((0.15 * i, 1 + i % 2) for i in range(14)), (2.1, 0)),
            "rest": {"position": [(0, (0, 0)), (1, (0, 8), "sineInOut"), (2, (0, 0), "sineInOut")]},
        },
    ),
    laugh=1.2,
    shoot=0.8,
    shoot_often=2.1,
    rest=2,
)
WIN_FIELD = moving(
    "Hearts over the win field",
    *(
        sprite(
            f"{ZONE}/Heart.png",
            (-150 + 50 * i, 0),
            scale=0.22,
            opacity=0,
            during={
                "win": seen((0, 0), (0.1 + 0.05 * i, 255), (0.9 + 0.05 * i, 0))
                | {"position": [(0, (-150 + 50 * i, 0)), (1.3, (-170 + 57 * i, 110 + i % 3 * 30), "out 2")]}
            },
        )
        for i in range(7)
    ),
    win=1.3,
)
ICON = moving(
    "An icon of a card",
    sprite(
        f"{ZONE}/Heart.png",
        (35, 35),
        scale=0.46,
        tag=1,
        during={"win": {"visible": [(0, False)]}, "lose": seen((0, 255), (0.3, 90))}
        | {
            name: {
                "scale": [
                    (0, 0.46),
                    (0.25, 0.62, "sineOut"),
                    (0.5, 0.46, "sineIn"),
                    (0.75, 0.62, "sineOut"),
                    (1, 0.46, "sineIn"),
                ]
            }
            for name in ("bonus", "scatter")
        },
    ),
    sprite(
        f"{ZONE}/Heart.png",
        (35, 35),
        scale=0.46,
        tag=2,
        visible=False,
        during={
            "win": {
                "visible": [(0, True)],
                "scale": [
                    (0, 0.46),
                    (0.3, 0.6, "sineOut"),
                    (0.6, 0.46, "sineIn"),
                    (0.9, 0.6, "sineOut"),
                    (1.2, 0.46, "sineIn"),
                ],
                "rotation": [(0, 0), (0.3, -12), (0.9, 12), (1.2, 0)],
            }
        },
    ),
    sprite(f"{ZONE}_tile.png", (35, 35), opacity=150, color="#5c4c68", tag=3, visible=False),
    size=(70, 70),
    win=1.2,
    lose=0.3,
    bonus=1,
    scatter=1,
    Default_Timeline=0.1,
)
TILE = moving(
    "What lies behind an icon",
    sprite(f"{ZONE}_tile.png", (35, 35)),
    sprite(
        f"{ZONE}_tile_lit.png",
        (35, 35),
        opacity=0,
        during={name: seen((0, 0), (0.2, 255), (0.6, 120), (1, 255)) for name in ("win", "bonus", "scatter")},
    ),
    size=(70, 70),
    win=1.2,
    lose=0.3,
    bonus=1,
    scatter=1,
    Default_Timeline=0.1,
)
FOIL = moving(
    "What covers a card",
    sprite(
        f"{ZONE}_foil_0.png",
        (80, 76),
        during={
            "scratch": film("foil", *((0.12 * i, i) for i in range(7))) | {"visible": [(0, True), (0.95, False)]},
            "cover": {"scale": [(0, (0.05, 1)), (0.25, 1, "out 2")]},
        },
    ),
    size=(160, 152),
    scratch=1,
    cover=0.25,
)
CELLS = [(22 + 76 * (i % 2), 127 - 75 * (i // 2)) for i in range(4)]


def card_layout():
    """The foil's timelines end with what they show: it is away until the next round covers the card."""
    return moving(
        "A scratch card",
        sprite(f"{ZONE}_card.png", (95, 107)),
        node(*(include(f"{ZONE}_tile.ccbi", at=(x, y)) for x, y in CELLS), tag=1),
        node(*(include(f"{ZONE}_icon.ccbi", at=(x, y)) for x, y in CELLS), tag=2),
        label(None, 21, (95, 33), "#ffe27a", stroke=0, tag=3),
        include(f"{ZONE}_foil.ccbi", at=(15, 49), tag=4),
        sprite(
            f"{ZONE}_not_played.png",
            (95, 107),
            opacity=0,
            during={"disable": seen((0, 255)), "lose anyway": seen((0, 255))},
        ),
        sprite(
            f"{ZONE}_frame_light.png",
            (95, 107),
            opacity=0,
            during={"win": seen((0, 0), (0.2, 255), (0.6, 80), (1, 255), (1.2, 0))},
        ),
        size=(190, 214),
        enable=0.1,
        disable=0.1,
        win=1.2,
        lose_anyway=1.2,
    )


def message(name, words, picture, tag):
    shown = {name: seen((0, 0), (0.3, 255), (1.7, 255), (2, 0))}
    return [
        stretched("plate.png", (28, 27, 28, 27), (520, 130), (0, 0), opacity=0, during=shown),
        sprite(f"{ZONE}/{picture}.png", (-180, 0), opacity=0, tag=tag, during=shown),
        label(words, 46, (60, 0), GOLD, font="Fonts/LobsterTwo-BoldItalic.otf", opacity=0, during=shown),
    ]


MESSAGES = moving(
    "What the cards lead to",
    *message("scatter", "Free spins!", "Scatter", 1),
    *message("bonus", "Cupid's game!", "Bonus", 2),
    *message("more", "More free spins!", "Scatter", 3),
    scatter=2,
    bonus=2,
    more=2,
)


# ---- The board

PLACES = {
    "phone": dict(
        size=(1136, 640),
        scene=1.25,
        wheel=(436, 328),
        wheel_scale=0.8,
        cards=[(768, 434), (960, 434), (768, 220), (960, 220)],
        card_scale=0.96,
        cupid=(146, 396),
        cupid_scale=0.9,
        logo=(200, 156),
        logo_scale=0.7,
        hint_scale=1,
        info=(200, 154),
        win=(632, 110),
    ),
    "tablet": dict(
        size=(1024, 768),
        scene=1.5,
        wheel=(306, 420),
        wheel_scale=0.86,
        cards=[(704, 520), (914, 520), (704, 270), (914, 270)],
        card_scale=1.06,
        cupid=(92, 182),
        cupid_scale=0.72,
        logo=(505, 228),
        logo_scale=0.5,
        hint_scale=1.3,
        info=(484, 164),
        win=(580, 110),
    ),
}


def name_sign():
    """260 × 150."""
    return symbol(
        headline(130, 60, 62, "Cupid's", "#5c0a30", 19, "#c8285c", 6, fill="#ffe4f0")
        + headline(130, 126, 82, "Wheel", "#5c0a30", 19, "#7a0a3c", 6)
    )


PICTURES[f"{ZONE}_sign.png"] = (260, 150, name_sign)


def scene_layout(device):
    spot = PLACES[device]
    size = spot["size"]
    sectors = node(*(node(include(f"{ZONE}_sector.ccbi", tag=1), rotation=i * STEP) for i in range(len(SIGNS))), tag=1)
    wheel_node = node(
        include(f"{ZONE}_glow.ccbi", tag=1),
        node(sprite(f"{ZONE}_wheel.png"), sectors, tag=2),
        node(*(include(f"{ZONE}_arrow.ccbi", rotation=i * 120, visible=i < 3) for i in range(6)), tag=3),
        sprite(f"{ZONE}_hub.png", scale=0.95),
        at=(210, 210),
    )
    touch = Node("Node", *wheel_node.children, tag=10, size=(1, 1), position=spot["wheel"], scale=spot["wheel_scale"])
    hints = [
        label(words, 23, (0, 0), "#ffffff", width=210)
        for words in ("Icons below an arrow win!", "Free spins have six arrows!")
    ]
    game = page(
        sprite(f"{ZONE}_scene.png", (size[0] / 2, size[1] / 2), scale=spot["scene"]),
        touch,
        node(include(f"{ZONE}_cupid.ccbi", tag=1), at=spot["cupid"], scale=spot["cupid_scale"], tag=11),
        node(
            *(
                Node("Layout", file=f"{ZONE}_card.ccbi", anchor=(0.5, 0.5), position=place, scale=spot["card_scale"])
                for place in spot["cards"]
            ),
            tag=12,
        ),
        include(f"{ZONE}_win_field.ccbi", at=spot["win"], tag=13),
        node(
            sprite(f"{ZONE}_sign.png", tag=1),
            *(
                node(
                    stretched("plate.png", (28, 27, 28, 27), (230, 90), (0, 0)),
                    hint,
                    scale=spot["hint_scale"],
                    visible=False,
                )
                for hint in hints
            ),
            at=spot["logo"],
            scale=spot["logo_scale"],
            tag=14,
        ),
        size=size,
    )
    x, y = spot["info"]
    info = page(
        plate((190, 84), (x, y)),
        label(None, 20, (x, y + 16), CREAM, tag=1),
        label(None, 24, (x, y - 15), "#ff9ac0", tag=2),
        size=size,
    )
    bar = bar_with(label("x", 15, (376, 84), "#ffd86e"), label(None, 15, (388, 84), "#ffd86e", tag=90))
    return layout(
        (
            f"Cupid's wheel on a {device}. Its pages are the board, the control bar, what is"
            " told in free rounds, and what\n# flies over all that."
        ),
        game,
        bar,
        info,
        page(node(tag=1), include(f"{ZONE}_messages.ccbi", at=(size[0] / 2, size[1] / 2), tag=2), size=size),
        size=size,
    )


# ---- The bonus game

COUNT = {"update": {"scale": [(0, 1), (0.15, 1.4, "sineOut"), (0.4, 1, "sineIn")]}}
COUNTER = moving("A number that changes", label("0", 40, (0, 0), "#ffe27a", tag=1, during=COUNT), update=0.4)
CHOICE = moving(
    "How many arrows a cupid has",
    stretched(
        "plate.png",
        (28, 27, 28, 27),
        (150, 60),
        (0, 0),
        opacity=0,
        during={"chosen": seen((0, 255)), "other": seen((0, 130))},
    ),
    label(
        None,
        30,
        (0, 2),
        GOLD,
        opacity=0,
        tag=1,
        during={
            "chosen": seen((0, 255)) | {"scale": [(0, 0.3), (0.4, 1.1, "backOut 2")]},
            "other": seen((0, 0), (0.3, 170)),
        },
    ),
    chosen=0.4,
    other=0.3,
)
HEART = moving(
    "A heart in the clouds",
    sprite(
        f"{ZONE}_heart_closed.png",
        (60, 55),
        during={
            "aimed": {"frame": [(0, f"{ZONE}_heart_aimed.png")], "scale": [(0, 1), (0.15, 1.14, "out 2")]},
            "shot": {"frame": [(0, f"{ZONE}_heart_open.png")], "scale": [(0, 0.7), (0.3, 1.15, "backOut 2")]},
            "left": {"frame": [(0, f"{ZONE}_heart_left.png")]},
        },
    ),
    label(
        None,
        30,
        (60, 58),
        "#ffffff",
        opacity=0,
        tag=1,
        stroke=4,
        during={
            "shot": seen((0, 255)) | {"scale": [(0, 0.2), (0.3, 1.1, "backOut 2")]},
            "left": seen((0, 0), (0.3, 255)),
        },
    ),
    size=(120, 110),
    rest=0.1,
    aimed=0.15,
    shot=0.5,
    left=0.4,
)
SPARKLE = moving(
    "A light around the counters",
    sprite("rays.png", scale=0.5, opacity=0, during={"update": seen((0, 0), (0.15, 160), (0.5, 0))}),
    update=0.5,
)

HEARTS_AT = [(220 + 128 * (i % 4), 470 - 124 * (i // 4)) for i in range(12)]
CHOICES_AT = (288, 568, 848)


def bonus_layout():
    def button(x):
        return Node("SpriteMenuItem", tag=None, normal=f"{ZONE}_window.png", anchor=(0.5, 0.5), position=(x, 290))

    welcome = page(
        plate((840, 470), (568, 320)),
        title("pick_bonus_title", (568, 510), size=46),
        label("pick_bonus_rules", 22, (568, 455), width=760),
        menu(*(button(x) for x in CHOICES_AT), tag=2),
        node(*(include(f"{ZONE}_cupid.ccbi", at=(x, 300), scale=0.86) for x in CHOICES_AT), tag=1),
        node(*(include(f"{ZONE}_choice.ccbi", at=(x, 140)) for x in CHOICES_AT), tag=3),
    )
    hud = node(
        include(f"{ZONE}_sparkle.ccbi", at=(860, 520), tag=1),
        plate((250, 110), (860, 505)),
        label("ARROWS", 17, (800, 535), "#ffd0e0"),
        label("WIN", 17, (920, 535), "#ffd0e0"),
        include(f"{ZONE}_counter.ccbi", at=(800, 495), tag=2),
        include(f"{ZONE}_counter.ccbi", at=(920, 495), tag=3),
        tag=1,
    )
    game = page(
        node(
            *(Node("Layout", file=f"{ZONE}_heart.ccbi", anchor=(0.5, 0.5), position=place) for place in HEARTS_AT),
            tag=2,
        ),
        hud,
        node(include(f"{ZONE}_cupid.ccbi", at=(10, 0), tag=1), at=(880, 260), tag=3),
        label("Aim and let go!", 26, (850, 100), "#fff6dc"),
    )
    summary = page(
        sprite("rays.png", (568, 340), scale=2, opacity=120),
        plate((660, 390), MIDDLE),
        title("BONUS WIN", (568, 455)),
        label(None, 72, (568, 365), CREAM, stroke=4, tag=700),
        label(None, 24, (568, 315), tag=701),
        label(None, 20, (568, 290), "#dcc8ff", tag=702),
        *tell_friends((486, 252)),
        menu(plate_button("BACK TO THE WHEEL", (568, 184), tag=704), tag=1),
    )
    return layout(
        "The clouds. Its pages are the sky, the choice of a cupid, the hearts, and the summary.",
        scene_page(f"{ZONE}_heaven.png"),
        welcome,
        game,
        summary,
    )


# ---- The game

AUDIO = {
    "increase lines": CLICK,
    "open pay table": CLICK,
    "close pay table": CLICK,
    "pay table's next button": CLICK,
    "pay table's previous button": CLICK,
    "win": WON,
    "arrows double": CHEER,
    "arrow stop": STOP,
    "scratch": "SB_startspin.wav",
    "wheel stop": STOP,
    "cupid happy": BELL,
    "bonus animation": CHEER,
    "scatter animation": CHEER,
}
TIMELINES = {
    "CardIconWinningTimelineName": "win",
    "CardIconUnwinningTimelineName": "lose",
    "CardIconBonusTimelineName": "bonus",
    "CardIconScatterTimelineName": "scatter",
    "CardEnablingTimelineName": "enable",
    "CardDisablingTimelineName": "disable",
    "CardScratchingTimelineName": "scratch",
    "CardRecoveringTimelineName": "cover",
    "CardWinningTimelineName": "win",
    "DisabledCardWinningTimelineName": "lose anyway",
    "WheelSectorWinningTimelineName": "win",
    "WheelSectorGreyoutTimelineName": "grey",
    "WheelSectorRefreshingTimelineName": "rest",
    "ArrowConjunctionTimelineName": "hit",
    "ArrowResettingTimelineName": "rest",
    "ArrowExplodingTimelineName": "explode",
    "ArrowSpawningTimelineName": "spawn",
    "WheelDefaultTimelineName": "rest",
    "WheelWinningTimelineName": "win",
    "MessageForScatterTimelineName": "scatter",
    "MessageForBonusTimelineName": "bonus",
    "MessageForRescatterTimelineName": "more",
    "CupidDefaultTimeline": "rest",
    "CupidWinningTimeline": "laugh",
    "CupidMultipleShootsTimeline": "shoot often",
    "WinFieldAnimationTimeline": "win",
}
TAGS = {
    "WheelContainer": "10",
    "WheelGlowCCB": "1",
    "WheelCCB": "2",
    "ArrowsContainer": "3",
    "WheelSectorsContainer": "1",
    "CupidContainer": "11",
    "CupidCCB": "1",
    "CardsContainer": "12",
    "WinFieldAnimCCB": "13",
    "FlyingIconsNode": "1",
    "MessagesCCB": "2",
    "MessageScatterSprite": "1",
    "MessageBonusSprite": "2",
    "BetMultiplierLabel": "90",
    "CardIconBGsContainerTagPath": "1",
    "CardIconsContainerTagPath": "2",
    "CardLabelTagPath": "3",
    "CardFoilTagPath": "4",
    "StaticIconSpriteTagPath": "1",
    "WinningIconSpriteTagPath": "2",
    "DisabledIconBGSpriteTagPath": "3",
}
FRAMES = {f"{kind}IconsFramePathFormat": f"{ZONE}/%s.png" for kind in ("Enabled", "Disabled", "Wheel")}
MOTION = {
    "WheelMaxSpeed": 200,
    "WheelAcceleration": 400,
    "WheelDeceleration": 160,
    "ArrowsSpeed": 420,
    "ArrowsAcceleration": 840,
    "ArrowsDeceleration": 420,
    "ArrowsLaunchDelay": 0.1,
    "ArrowsSpawnTimings": "0 0.3 0.6 0.9 1.2 1.5",
    "FlyingIconSpeed": 700,
    "CupidVerticalDisplacement": 20,
    "CupidDisplacementDuration": 0.4,
    "DelayOnAutoSpinAnimation": 1.8,
}
NAMES = {f"Sign{i + 1:02}": name for i, name in enumerate(SIGNS)}

GAME = BoardGame(
    PREFIX,
    "Cupid's Wheel",
    ("#ffc0d8", "#d83c78", "#5c0a30"),
    [],
    icon=quiver,
    room={"phone": (1046, 640)},
    machine=Board(server_base="every_game"),
    scene=lambda _: gate(),
    bonus=quiver,
    pictures=PICTURES,
    more_sheets={"cupid": CUPIDS, "hearts": HEARTS},
    backgrounds={"heaven": gate},
    rules=(
        (
            "Heart",
            (
                "Each icon of a card that an arrow shows wins the card's prize. As many cards are played as there are"
                " lines."
            ),
        ),
        ("Scatter", "Brings five free spins with six arrows."),
        ("Bonus", "Leads to the clouds: choose a cupid, and shoot at hearts."),
    ),
    files={
        f"{name}.ccbi": file
        for name, file in {
            "sector": SECTOR,
            "arrow": ARROW,
            "glow": GLOW,
            "cupid": CUPID,
            "win_field": WIN_FIELD,
            "icon": ICON,
            "tile": TILE,
            "foil": FOIL,
            "card": card_layout(),
            "messages": MESSAGES,
            "counter": COUNTER,
            "choice": CHOICE,
            "heart": HEART,
            "sparkle": SPARKLE,
            "bonus": bonus_layout(),
        }.items()
    }
    | {f"{device}.ccbi": scene_layout(device) for device in PLACES},
    bonus_steps=picks((3, 4, 5), (3, 5, 5, 8, 10, 12, 15, 20, 25, 50), (1, 2)),
    server={
        "Reels": 4,
        "Rows": 4,
        "Lines": [[2] * 4, [3] * 4, [0] * 4, [1] * 4],
        "Symbols": (
            {f"Icon{i}": None for i in range(1, 10)}
            | {name: {"Name": PREFIX + own, "Weight": 10, "Pays": [1]} for name, own in NAMES.items()}
            | {
                "BrokenHeart": {"Weight": 73},
                "WildCard": None,
                "Scatter": {"Weight": 0.12, "Needed": None},
                "Bonus": {"Weight": 0.12, "Needed": None},
            }
        ),
        "Features": {
            "FreeRounds": {"Scatters": 1, "Rounds": 5},
            "Cards": {"Pointers": 3, "Needed": 1, "Prizes": [1, 1, 1, 1, 1, 1, 1, 1, 1, 2]},
            "Bonus": {"Symbols": 1, "Game": ZONE},
            "Win": {"Symbol": "Sign05", "Count": 3},
            "BigWin": {"Symbol": "Sign05", "Count": 4, "Prize": 10},
            "MegaWin": {"Symbol": "Sign05", "Count": 4, "Prize": 30},
            "EpicWin": None,
        },
        "InFreeRounds": {"Features": {"Cards": {"Pointers": 6}}},
    },
    lobby={"ZoneData": {"GameBetMultiplier": 1, "EpicWinMult": None, "EpicWinMin": None}},
    settings={
        "Game": {
            "InterfaceFileName": f"{ZONE}_{{device.type}}.ccbi",
            "AtlasDescriptorTags": [ZONE, f"{ZONE}_cupid"],
            "TagPaths": TAGS,
            "Timelines": TIMELINES,
            "RoundAnimationParameters": MOTION,
            "ArrangedWheelSectors": list(SIGNS),
            "DescriptiveIconNames": {PREFIX + name: name for name in ICONS},
            "LabelWidthForCard": 140,
            "Audio": {f"sound for {key}": f"{ZONE}_{key.replace(' ', '_').replace(chr(39), '')}.wav" for key in AUDIO},
            "LogoHintContainer": {
                "LogoHintsPanelTagPath": "14",
                "LogoContainerTag": 1,
                "RoundsHintStays": 1,
                "RoundsBetweenHints": 2,
                "RoundsBetweenCycles": 3,
                "UseCascadeOpacity": True,
                "CrossfadeDuration": 0.4,
            },
            "RoundCompletionActionSequence": round_end(
                without=("EpicWin", "CashBack", "CashBackSummary"), then={"BigWin": "MultipleInARowWin"}
            ),
        }
        | FRAMES,
        "Bonus": {
            "AtlasDescriptorTags": ["general", ZONE, f"{ZONE}_cupid", f"{ZONE}_hearts"],
            "CongratulationPageShowingDelay": 2,
            "TagPaths": {
                "LivesSelectionCupidsContainer": "1",
                "LivesSelectionCupidsMenu": "2",
                "LivesSelectionLabelsContainer": "3",
                "LiveSelectionLabelTagPath": "1",
                "HUDContainer": "1",
                "HUDUpdatingCCB": "1",
                "LivesLabelCCB": "2",
                "WinLabelCCB": "3",
                "LivesLabel": "1",
                "WinLabel": "1",
                "HeartsContainer": "2",
                "HeartLabelTagPath": "1",
                "ArmedCupidContainer": "3",
                "ArmedCupidCCB": "1",
                "ExitGameButton": "1,704",
            },
            "Timelines": {
                "CupidDefaultTimeline": "rest",
                "CupidShootingTimeline": "shoot",
                "CupidWinningTimeline": "laugh",
                "SelectedLabelTimeline": "chosen",
                "UnselectedLabelTimeline": "other",
                "HeartDefautlTimeline": "rest",
                "HeartHighlightTimeline": "aimed",
                "HeartSelectionTimeline": "shot",
                "HeartUnselectedTimeline": "left",
                "HudLabelUpdateTimeline": "update",
                "HUDUpdateTimeline": "update",
            },
            "Sounds": {"BackgroundMusic": f"{ZONE}_bonus.mp3"}
            | {
                name: f"{ZONE}_{name}.wav"
                for name in (
                    "SoundCupidChosen",
                    "SoundArrowShot",
                    "SoundHeartChosen",
                    "SoundHeartWithCash",
                    "SoundHeartWithPicks",
                    "SoundPopupSummary",
                )
            },
            "AnimationParameters": {
                "HeartLabelFlyingSpeed": 700,
                "WinAmountIncreaseDuration": 2,
                "SelectedHeartAnimationDelay": 0.4,
            },
        },
    },
    texts={
        "pick_bonus_title": "Cupid's game",
        "pick_bonus_rules": "Choose a cupid: he has some arrows. Shoot them at the hearts, and win what is in there.",
        "rezividizaruveri_bonus_lives_rewardValue": "%lld arrows",
        "rezividizaruveri_bonus_heart_reward_multiplier": "%lld",
        "rezividizaruveri_bonus_heart_reward_shots": "+%lld",
    },
    sounds={f"{ZONE}_{key.replace(' ', '_').replace(chr(39), '')}.wav": file for key, file in AUDIO.items()}
    | {
        f"{ZONE}_{name}.wav": file
        for name, file in {
            "SoundCupidChosen": BELL,
            "SoundArrowShot": STOP,
            "SoundHeartChosen": CLICK,
            "SoundHeartWithCash": "Coins_Credited.wav",
            "SoundHeartWithPicks": BELL,
            "SoundPopupSummary": "Gift_Level_Up.wav",
        }.items()
    }
    | {f"{ZONE}_bonus.mp3": "Music/bonus_game.ogg"},
)
