"""Lone Star Skies: planes turn symbols wild over the oil fields. The bonus game is a day's shopping with an oil
baron."""
import math

from draw import at, rounded, shape, star, symbol
from game_files import Machine, levels
from layouts import (
    CREAM,
    GOLD,
    MIDDLE,
    SUMMARY,
    TITLE,
    WELCOME,
    appear,
    button,
    fade,
    include,
    label,
    layout,
    menu,
    node,
    page,
    plate,
    scene_page,
    sprite,
    timeline,
)
from motifs import both, circle, curve, ellipse, figures, on_circle, scaled, scenery, treasures
from motifs.people import person
from sheets import alone, gradients
from slot_kit import Game, called

ZONE = "derovurevod"
COLORS = "#ffe0a0", "#2c74c8", "#0c2450"
INK = "#24101c"

# ---- Symbols, each in a box of 130 × 130


def baron(draw=person):
    return draw(
        lady=False,
        face="round",
        skin="rosy",
        hair="short",
        color="white",
        eyes="#3a8ae0",
        wears="suit",
        cloth=("#fffdf4", "#f0e2c8", "#b89c74"),
        edge="#4a3218",
        hat="cowboy",
        felt=("#ffffff", "#f8ecd4", "#c8ac84"),
        band=("#5a2c14", "#2a1408"),
        moustache="long",
        mouth="grin",
        brows="raised",
        turn=0.5,
    )


def blonde(night=False):
    cloth = ("#e8d0ff", "#8c44e0", "#3c1084") if night else ("#ffb8cc", "#e8306c", "#84083c")
    return person(
        hair="wavy",
        color="blond",
        eyes="#2a9cd8",
        wears="gown",
        cloth=cloth,
        edge="#3c0418",
        earrings="gold",
        necklace="redBall",
        lips=("#ff5a6a", "#e01030", "#7b0010"),
        hat="tiara" if night else None,
        turn=-0.6,
        tilt=4,
    )


def lattice(x, top, base, half, rungs=4):
    """A tower of beams."""
    sides = f"M{x - half},{base} L{x - half * 0.25:.0f},{top} H{x + half * 0.25:.0f} L{x + half},{base}"
    beams, before = "", None
    for i in range(rungs + 1):
        y = base + (top - base) * i / rungs
        wide = half + (half * 0.25 - half) * i / rungs
        beams += f"M{x - wide:.0f},{y:.0f} H{x + wide:.0f} "
        if before:
            beams += (
                f"M{x - before[0]:.0f},{before[1]:.0f} L{x + wide:.0f},{y:.0f}"
                f" M{x + before[0]:.0f},{before[1]:.0f} L{x - wide:.0f},{y:.0f} "
            )
        before = wide, y
    return curve(sides, INK, 9) + curve(beams, INK, 6) + curve(beams, "#c87c3c", 2.6) + curve(sides, "#f0a04c", 5)


def derrick():
    gush = shape(
        (
            "M58,44 Q50,14 22,22 Q6,30 10,52 Q16,36 30,36 Q46,38 52,58 Z M72,44 Q80,14 108,22 Q124,30 120,52 Q114,36"
            " 100,36 Q84,38 78,58 Z M56,48 Q50,10 65,2 Q80,10 74,48 Z"
        ),
        "url(#oil)",
        INK,
        3.6,
    )
    return gradients(oil=("#7c6ca4", "#2c2244", "#120a20")) + symbol(
        gush
        + lattice(65, 40, 112, 34)
        + rounded(20, 108, 90, 15, 4, "url(#gold)", "#6b3300", 4)
        + curve("M60,16 Q62,9 66,8 M22,30 Q30,26 38,28", "#fff", 3.4, 0.7)
    )


def longhorn():
    horn = shape("M40,44 Q6,52 -6,14 Q0,4 8,6 Q12,30 44,26 Z", "url(#horn)", "#4a2a10", 4) + curve(
        "M4,14 Q8,32 30,36", "#fff", 3, 0.7
    )
    ear = shape("M34,50 Q14,50 10,64 Q22,74 38,64 Z", "url(#hide)", "#34140a", 4) + shape(
        "M32,55 Q22,56 18,63 Q26,67 34,62 Z", "#ffb8a8", "none", 0
    )
    eye = (
        ellipse(46, 66, 8, 8.6, "#fff", "#34140a", 2.6)
        + circle(47, 67, 5.4, "#3c1c0c")
        + circle(49, 64.6, 2, "#fff")
        + curve("M36,56 Q44,50 54,56", "#34140a", 4.6)
    )
    return gradients(
        hide=("#f0a868", "#b05c28", "#642c10"),
        horn=("#ffffff", "#f8e8c0", "#b8905c"),
        muzzle=("#ffe8d8", "#f0b8a0", "#c07c64"),
    ) + symbol(
        both(ear)
        + both(horn)
        + shape(
            "M65,24 Q96,24 99,54 Q100,78 92,98 Q88,120 65,122 Q42,120 38,98 Q30,78 31,54 Q34,24 65,24 Z",
            "url(#hide)",
            "#34140a",
            4.4,
        )
        + shape("M65,30 Q78,30 76,54 L72,86 H58 L54,54 Q52,30 65,30 Z", "#fff4e4", "none", 0)
        + shape("M65,20 Q78,18 84,30 Q76,40 66,36 Q54,42 46,30 Q52,18 65,20 Z", "#fff4e4", "#8c6444", 3)
        + both(eye)
        + shape("M65,84 Q96,84 95,102 Q92,122 65,123 Q38,122 35,102 Q34,84 65,84 Z", "url(#muzzle)", "#34140a", 4)
        + both(ellipse(51, 98, 5, 6.4, "#5c2018", turn=20))
        + curve("M52,112 Q65,119 78,112", "#34140a", 3.4)
        + circle(65, 121, 9, "none", "#6b3300", 7)
        + circle(65, 121, 9, "none", "#ffd84a", 3.6)
    )


def boot():
    return gradients(leather=("#ff9a6a", "#c8382c", "#741014"), sole=("#c88850", "#6b3814")) + symbol(
        shape(
            (
                "M40,8 Q56,18 70,16 Q84,14 92,8 L90,60 Q92,78 108,86 Q126,92 124,112 H74 Q68,102 60,104 L58,116 H38"
                " L42,64 Z"
            ),
            "url(#leather)",
            "#34060a",
            4.6,
        )
        + shape("M36,110 H60 L61,104 Q68,104 74,113 H125 V119 H72 L62,114 V124 H36 Z", "url(#sole)", "#34060a", 3.6)
        + shape(star(66, 46, 17, 7.4), "url(#gold)", "#6b3300", 3)
        + curve("M48,22 Q58,28 70,27 Q80,26 86,22 M50,78 Q66,70 82,80 M96,90 Q110,92 116,102", "#ffe8c0", 3, 0.85)
        + curve("M47,30 L48,60", "#fff", 5, 0.5)
        + curve("M38,92 L22,94", "#6b3300", 6)
        + curve("M38,92 L22,94", "#ffd84a", 3)
        + f'<path d="{star(17, 94, 12, 5, 8)}" fill="url(#gold)" stroke="#6b3300" stroke-width="2.4"/>'
    )


def biplane():
    """From above, flying to the right."""

    def wing(x, wide):
        return rounded(x, 6, wide, 118, 12, "url(#wing)", "#3c0008", 4.4) + rounded(
            x + 4, 10, wide * 0.3, 110, 6, "#fff", opacity=0.35
        )

    mark = "".join(
        circle(71, y, 12, "#fff", "#0c2450", 3) + f'<path d="{star(71, y, 9.6, 4)}" fill="#2c74c8"/>' for y in (28, 102)
    )
    return gradients(wing=("#ff9a8a", "#e0202c", "#84040e"), hull=("#fff0b0", "#ffc02c", "#c07408")) + symbol(
        rounded(8, 40, 18, 50, 8, "url(#wing)", "#3c0008", 4)
        + wing(56, 30)
        + mark
        + shape("M4,65 Q20,54 60,50 Q104,48 112,65 Q104,82 60,80 Q20,76 4,65 Z", "url(#hull)", "#5c2802", 4.4)
        + ellipse(66, 65, 11, 8, "#a8e4ff", "#2c4a74", 3.4)
        + curve("M20,61 Q44,55 92,56", "#fff", 4, 0.7)
        + ellipse(117, 65, 4, 26, "#e8f0ff", "#34405c", 2.4, 0.75)
        + circle(113, 65, 6.4, "url(#wing)", "#3c0008", 3)
    )


def lone_star():
    """At night, over the moon."""
    return symbol(
        circle(65, 65, 50, "url(#moon)", "#8c6a24", 4)
        + circle(44, 44, 8, "#e8cc8c", opacity=0.7)
        + circle(88, 92, 10, "#e8cc8c", opacity=0.7)
        + shape(star(65, 67, 50, 21), "url(#blue)", "#0c2450", 5)
        + f'<path d="{star(65, 67, 34, 14)}" fill="none" stroke="#fff" stroke-width="3" opacity="0.6"/>'
    ) + gradients(moon=("#fffbe0", "#ffe9a0", "#e0b050"))


def cadillac():
    """Long and open, with horns on its hood: 320 × 140."""

    def wheel(x):
        return (
            circle(x, 106, 27, "#2a2434", INK, 4.4)
            + circle(x, 106, 19, "#fff", INK, 2.6)
            + circle(x, 106, 11, "url(#gold)", "#6b3300", 3)
        )

    return gradients(paint=("#ffe0f0", "#ff7cb8", "#c42c78"), chrome=("#ffffff", "#c4cce4", "#6c7494")) + symbol(
        '<g transform="translate(6 0)">'
        + shape("M176,56 L162,20 Q170,14 178,16 L196,56 Z", "#c8f0ff", INK, 4)
        + shape("M96,58 Q92,36 108,36 Q122,36 124,58 Z M130,58 Q128,38 142,38 Q156,38 156,58 Z", "#fff4e0", INK, 4)
        + shape(
            "M4,74 L10,38 L52,54 Q100,60 176,56 Q250,54 286,66 Q298,72 296,92 Q294,106 284,106 H14 Q2,104 4,74 Z",
            "url(#paint)",
            "#5c0c34",
            5,
        )
        + shape("M10,38 L4,74 L18,74 L40,58 Z", "url(#red)", "#5c0c34", 3.4)
        + curve("M20,82 H290", "url(#chrome)", 6)
        + curve("M56,62 Q120,66 180,62", "#fff", 4, 0.7)
        + rounded(280, 94, 18, 12, 4, "url(#chrome)", INK, 3.4)
        + rounded(2, 94, 20, 12, 4, "url(#chrome)", INK, 3.4)
        + circle(288, 76, 8, "#fff6a8", INK, 3.4)
        + shape(
            "M262,58 Q266,34 246,22 Q280,22 276,60 Z M284,64 Q298,46 292,28 Q310,46 294,68 Z", "#fff4dc", "#5c3a1c", 3.6
        )
        + wheel(64)
        + wheel(236)
        + "</g>"
    )


def drive():
    """The baron at the wheel: 320 × 210."""
    driver = figures.placed(
        146, 216, 0.54, baron(lambda **look: figures.standing(("wave", "hip"), shadow=False, **look))
    )
    return (
        '<clipPath id="aboveDoor"><rect y="-20" width="320" height="160"/></clipPath>'
        f'<g clip-path="url(#aboveDoor)">{driver}</g><g transform="translate(0 70)">{alone(cadillac())}</g>'
    )


def small_cadillac():
    return f'<g transform="translate(0 38) scale(0.4)">{alone(cadillac())}</g>'


def snake():
    """It rattles."""
    coils = "".join(
        ellipse(65, y, wide, 15, "url(#scales)", "#2a1c04", 4.4)
        + curve(f"M{65 - wide * 0.6:.0f},{y - 4} l10,8 l10,-8 l10,8 l10,-8 l10,8", "#6b4410", 3.4, 0.8)
        for y, wide in ((108, 52), (90, 40))
    )
    return gradients(scales=("#f8e49c", "#c89c3c", "#7c5414")) + symbol(
        curve("M112,108 Q128,86 114,62", "#2a1c04", 13)
        + curve("M112,108 Q128,86 114,62", "#d8b04c", 7)
        + "".join(ellipse(114 - i * 1.5, 58 - i * 9, 7 - i, 5, "#ffe8b0", "#2a1c04", 3) for i in range(4))
        + coils
        + shape(
            "M50,88 Q40,60 54,46 Q30,40 34,22 Q42,6 66,8 Q92,8 96,24 Q98,38 80,46 Q76,62 82,86 Z",
            "url(#scales)",
            "#2a1c04",
            4.4,
        )
        + both(ellipse(50, 24, 8, 7, "#fffac0", "#2a1c04", 3, turn=20) + ellipse(51, 25, 2.6, 6, "#2a1c04"))
        + curve("M65,38 V52 M65,52 l-6,8 M65,52 l6,8", "#e8203c", 3.6)
        + curve("M50,37 Q65,42 80,37", "#2a1c04", 3.4)
    )


# ---- Scenes of 1136 × 640


def oil_field(night=False):
    """By night its derricks are lit, and the fires burn."""
    far, near = (
        (("#3c4c94", "#202c64"), ("#5c5c9c", "#2c2c64", "#14143c"))
        if night
        else (("#ffe8a0", "#e8b04c"), ("#ffd880", "#d89034", "#a05a1c"))
    )
    towers = "".join(
        lattice(x, top, base, half, 6)
        for x, top, base, half in (
            (84, 196, 476, 62),
            (238, 290, 452, 36),
            (1046, 176, 476, 66),
            (900, 300, 452, 34),
            (420, 330, 440, 24),
            (740, 336, 440, 24),
        )
    )
    lamps = (
        "".join(
            circle(x, y, 70, "url(#glow)") + circle(x, y, 8, "#ff5a4a", "#fff", 2)
            for x, y in ((84, 190), (1046, 170), (238, 286), (900, 296))
        )
        if night
        else ""
    )
    ranch = scenery.house(
        930, 520, 130, 84, ("#fff8ec", "#e8d0b0"), ("#c85a3c", "#8c2c20", "#541410"), night
    ) + scenery.house(96, 526, 110, 74, ("#e85a4c", "#b82c28"), ("#f8f0e4", "#d0c0b0", "#a09080"), night)
    fence = "".join(
        rounded(x, 512, 11, 46, 3, "#fff8ec" if not night else "#8c8cc0", INK, 3.4) for x in range(-4, 1136, 56)
    ) + "".join(rounded(-10, y, 1160, 9, 3, "#fff8ec" if not night else "#8c8cc0", INK, 3) for y in (520, 538))
    return (
        scenery.sky("night" if night else "day", (330, 110))
        + ("" if night else scenery.clouds())
        + scenery.hills(420, far, 1, 16, 900)
        + alone(towers)
        + lamps
        + scenery.hills(464, near, 2.4, 10)
        + ranch
        + fence
        + scenery.grass(566, "#6c74b8" if night else "#fff0a8", 60, () if night else ("#4a7ce0", "#ffffff", "#e8402c"))
    )


def main_street(game=None):
    """Where an oil baron goes shopping."""
    fronts = "".join(
        rounded(x, 470 - h, 176, h, 3, wall, INK, 5)
        + rounded(x + 12, 470 - h + 16, 152, 44, 6, sign, INK, 4)
        + "".join(scenery.window_(x + dx, 470 - h + 84, 46, 62, True) for dx in (18, 112))
        + rounded(x + 62, 384, 52, 86, 4, "#6b3414", INK, 4.4)
        + "".join(
            f'<path d="M{x - 8 + k * 24},372 h24 v20 q-12,14 -24,0 Z" fill="{("#fff8ec", sign)[k % 2]}" stroke="{INK}"'
            ' stroke-width="2.6"/>'
            for k in range(8)
        )
        for x, h, wall, sign in (
            (-60, 300, "#f0b878", "#c8382c"),
            (126, 260, "#a8d0e8", "#2c74c8"),
            (312, 320, "#f8d8a0", "#3c9c4c"),
            (498, 280, "#f0a898", "#8c44c0"),
            (684, 310, "#c8e0a8", "#c8382c"),
            (870, 264, "#f8e0b0", "#2c74c8"),
            (1056, 300, "#f0b878", "#3c9c4c"),
        )
    )
    road = (
        gradients(dust=("#ffe0a0", "#d89c50", "#a0642c"))
        + '<rect y="478" width="1136" height="162" fill="url(#dust)"/>'
        + curve("M0,478 H1136", INK, 5)
        + "".join(
            curve(f"M{i * 173 % 1136},{500 + i * 31 % 126} h{30 + i % 3 * 20}", "#fff4d0", 4, 0.5) for i in range(26)
        )
    )
    return scenery.sky("sunset", (568, 90)) + alone(fronts) + alone(road)


def lady_at_the_fence(night=False):
    """170 × 250."""
    post = "".join(rounded(x, 150, 14, 98, 4, "#b87c44", INK, 4) for x in (8, 148)) + "".join(
        rounded(0, y, 170, 22, 5, "#e0a868", INK, 4) for y in (168, 208)
    )
    sign = rounded(30, 160, 110, 58, 8, "#5c2c10", INK, 4) + rounded(
        37, 167, 96, 44, 5, "#0c2450" if night else "#c8382c"
    )
    lamps = (
        "".join(circle(40 + i * 22.5, y, 5, "url(#bulbOn)", "#6b3300", 1.6) for i in range(5) for y in (164, 214))
        if night
        else ""
    )
    words = f'<path d="{star(85, 190, 19, 8)}" fill="url(#gold)" stroke="#6b3300" stroke-width="2.4"/>'
    return (
        (circle(85, 90, 84, "url(#glow)", opacity=0.7) if night else "")
        + f'<g transform="translate(7 6) scale(1.2)">{blonde(night)}</g>'
        + symbol(post + sign + words + lamps)
    )


# ---- What planes do


def burst(part):
    """In a box of 150 × 150; it begins and ends with nothing to see."""
    if not 0 < part < 1:
        return circle(75, 75, 74, "#fff", opacity=0.004)
    radius, fade = 20 + 52 * part, round(min(1, 2.2 * (1 - part)), 2)
    rays = "".join(
        f'<path d="M75,75 L{on_circle(75, 75, radius + 6, a - 0.09, 0)} L{on_circle(75, 75, radius + 6, a + 0.09, 0)}'
        ' Z" fill="#fff3a0"/>'
        for a in (math.tau * i / 12 + part for i in range(12))
    )
    return (
        f'<g opacity="{fade}">'
        + circle(75, 75, radius, "url(#glow)")
        + rays
        + f'<path d="{star(75, 75, radius * 0.7, radius * 0.3, 5)}" fill="#fff" stroke="#ffd84a" stroke-width="4"/>'
        + "</g>"
    )


FLASHES = {1: 0, 2: 0.1, 5: 0.25, 8: 0.4, 11: 0.55, 14: 0.7, 17: 0.8, 20: 0.9, 23: 1}
PICTURES = {
    f"animations/flashAnimation/flash{frame:04}.png": (150, 150, lambda part=part: burst(part))
    for frame, part in FLASHES.items()
}
PICTURES |= {
    f"animations/flashAnimation/flash{frame:04}.png": (
        f"animations/flashAnimation/flash{max(one for one in FLASHES if one <= frame):04}.png"
    )
    for frame in range(1, 45)
    if frame not in FLASHES
}
PICTURES |= {
    "plane.png": (130, 130, biplane),
    f"{ZONE}/lady.png": (170, 250, lady_at_the_fence),
    f"{ZONE}/lady_night.png": (170, 250, lambda: lady_at_the_fence(True)),
    f"{ZONE}/cadillac.png": (320, 210, drive),
    f"{ZONE}/snake.png": (130, 130, snake),
}

# ---- Day and night

LADY = layout(
    "She changes for the evening.",
    sprite(
        f"{ZONE}/lady.png",
        (0, 0),
        during={
            "Lady Night": {"opacity": [(0, 255), (0.6, 0)], "scale": [(0, 1), (0.3, 1.06), (0.6, 1)]},
            "Lady Day": fade(0, 255, 0.6),
        },
    ),
    sprite(
        f"{ZONE}/lady_night.png",
        (0, 0),
        opacity=0,
        during={"Lady Night": fade(0, 255, 0.6), "Lady Day": fade(255, 0, 0.6)},
    ),
    size=(0, 0),
    timelines=[timeline("Lady Night", 0.6), timeline("Lady Day", 0.6)],
)
BOXES = {"phone": (184, 126, 768, 410), "tablet": (140, 156, 744, 470)}


def behind(device):
    """Only phones have room for the lady."""
    return [include(f"{ZONE}_lady.ccbi", (76, 226), tag=21)] if device == "phone" else []


def front(device):
    """On tablets the game's name stands above the reels, until free spins are counted there."""
    return [sprite(f"{ZONE}/title.png", (512, 654), scale=0.86, tag=1)] if device == "tablet" else []


# ---- The bonus game: something better in each shop

GOODS = {
    "boot": boot,
    "barrel": treasures.barrel,
    "money_bag": treasures.money_bag,
    "gold_bars": treasures.gold_bars,
    "diamonds": treasures.necklace,
}
PICTURES |= {f"{ZONE}/goods/{name}.png": (130, 130, draw) for name, draw in GOODS.items()}
PICTURES |= {
    f"{ZONE}/goods/{name}_pressed.png": (130, 130, lambda draw=draw: at(65, 68, 0.9, draw()))
    for name, draw in GOODS.items()
}
ITEM = layout(
    "What a shop offers.",
    sprite(
        "glow.png",
        (0, 0),
        scale=1.2,
        opacity=0,
        during={"Apeare Timeline": {"opacity": [(0, 0), (0.3, 200), (0.8, 0)]}},
    ),
    menu(
        *(button(f"{ZONE}/goods/{name}", (0, 0), visible=False) for name in GOODS),
        size=(0, 0),
        tag=1,
        during={
            "Apeare Timeline": appear(0.5),
            "Unselect Timeline": {"scale": [(0, 1), (0.25, 0.6, "sineInOut")], "position": [(0, 0, 0), (0.25, 0, 26)]},
            "UnselectGameover Timeline": {
                "scale": [(0, 1), (0.25, 0.6, "sineInOut")],
                "position": [(0, 0, 0), (0.25, 0, 26)],
            },
            "SelectGameover Timeline": {
                "rotation": [(0, 0), (0.1, 10), (0.2, -10), (0.3, 10), (0.4, 0)],
                "scale": [(0.4, 1), (0.6, 0)],
            },
        },
    ),
    sprite(
        f"{ZONE}/snake.png",
        (0, 0),
        scale=0,
        during={
            "SelectGameover Timeline": {
                "scale": [(0, 0), (0.4, 0), (0.7, 1.1, "backOut 3")],
                "rotation": [(0.7, 0), (0.9, -6), (1.1, 6), (1.3, -6), (1.5, 0)],
            }
        },
    ),
    node(
        label(
            None,
            34,
            (0, 0),
            CREAM,
            tag=1,
            stroke=4,
            scale=0,
            during={
                name: {"scale": [(0, 0), (0.2, 0), (0.5, size, "backOut 2")], "position": [(0, 0, height)]}
                for name, size, height in (
                    ("Unselect Timeline", 0.8, -52),
                    ("UnselectGameover Timeline", 0.8, -52),
                    ("SelectGameover Timeline", 0.9, -86),
                )
            },
        ),
        tag=2,
    ),
    size=(0, 0),
    timelines=[
        timeline("Apeare Timeline", 0.8),
        timeline("Unselect Timeline", 0.5),
        timeline("UnselectGameover Timeline", 0.5),
        timeline("SelectGameover Timeline", 1.6),
    ],
)
STORES = (
    "Boots for the baron! Which pair?",
    "Oil for the ranch! Which barrel?",
    "To the bank! Which bag?",
    "Gold fits everywhere! Which bars?",
    "Diamonds for the lady! Which ones?",
)
SHOPPING = page(
    plate((780, 214), (568, 334), opacity=225),
    node(*(include(f"{ZONE}_bonus_item.ccbi", (298 + 180 * i, 336)) for i in range(4)), tag=1),
    plate((760, 64), (568, 508)),
    label(None, 36, (570, 505), "#2a0a1e", tag=1001, font=TITLE, stroke=0),
    label(None, 36, (568, 508), GOLD, tag=1000, font=TITLE, stroke=2),
    sprite(f"{ZONE}/cadillac.png", (568, 157)),
    node(at=(540, 160), tag=555),
    plate((260, 50), (568, 38)),
    label("$ 0", 32, (568, 38), CREAM, tag=5000),
)
BONUS = layout(
    "An oil baron goes shopping. Its pages are the street, the welcome, the shops and the summary.",
    scene_page(f"{ZONE}_street.png"),
    WELCOME,
    SHOPPING,
    SUMMARY,
)

# ---- The loading screen

PRELOAD = layout(
    "The loading screen: a plane crosses the sky.",
    sprite(f"{ZONE}_scene.png", MIDDLE, scale=1.25),
    sprite(
        f"{ZONE}_free_scene.png",
        MIDDLE,
        scale=1.25,
        opacity=0,
        during={"Default Timeline": {"opacity": [(0, 0), (3, 255), (4, 255), (6, 0)]}},
    ),
    label(
        "Lone Star Skies",
        104,
        (568, 350),
        GOLD,
        font=TITLE,
        stroke=6,
        outline=COLORS[2],
        during={
            "Default Timeline": {
                "scale": [
                    (0, 1),
                    (1.5, 1.05, "sineInOut"),
                    (3, 1, "sineInOut"),
                    (4.5, 1.05, "sineInOut"),
                    (6, 1, "sineInOut"),
                ]
            }
        },
    ),
    sprite(
        f"{ZONE}_loading/plane.png",
        (-100, 470),
        during={
            "Default Timeline": {
                "position": [(0, -100, 450), (3, 1240, 530), (3.01, 1240, 240), (6, -100, 300)],
                "scale": [(0, 1, 1), (3, 1, 1), (3.01, -1, 1), (6, -1, 1)],
            }
        },
    ),
    node(label(None, 40, (0, 0), stroke=4, outline=COLORS[2], tag=1), at=(568, 210), tag=1),
    timelines=[timeline("Default Timeline", 6, next="Default Timeline")],
)

# ---- The game

SOUNDS = {
    "music_Bonus_EndPop.mp3": "Gift_Level_Up.wav",
    "music_Bonus_Main.mp3": "Music/bonus_game.ogg",
    "sfx_Bonus_Wel.wav": "Gift_Free_Rounds.wav",
    "sfx_Bonus_Start.wav": "button_click.wav",
    "sfx_Bonus_NextStage.wav": "SB_bellring.wav",
    "sfx_Bonus_ItemWin.wav": "coins.wav",
    "sfx_Bonus_ItemLost.wav": "slots_reel_stop.wav",
    "sfx_Bonus_FlySnd.wav": "SB_flying_multiplier_moves.wav",
}
FORMULA = {
    "ScatterBonus": "Bet per line x purchases x free spins x bonus",
    "Scatter": "Bet per line x purchases x free spins",
    "Bonus": "Bet per line x purchases x bonus",
    "Normal": "Bet per line x purchases",
}

GAME = Game(
    "Texas",
    "Lone Star Skies",
    COLORS,
    [baron, blonde, derrick, longhorn, boot],
    wild=biplane,
    scatter=lone_star,
    bonus=small_cadillac,
    icon=baron,
    scene=lambda game: oil_field(),
    free_scene=lambda game: oil_field(True),
    backgrounds={"street": main_street},
    room={"phone": (1136, 640), "tablet": (0, 660)},
    machine=Machine(
        box=BOXES["phone"],
        tablet=BOXES["tablet"],
        draws_lines=True,
        behind=behind,
        front=front,
        info_at={"tablet": (512, 654)},
    ),
    settings={
        "Preload": {
            "ccbFileName": "RovarOzurir_Preload",
            "AtlasDescriptorTags": [f"{ZONE}_loading"],
            "percentageLabelTagPath": "1,1",
        },
        "Game": {
            "RoundPreCompletionActions": ["WildPlanes"],
            "GirlContainerNodeTagPath": "21",
            "Timelines": {
                "ShowGirlNightTimeline": "Lady Night",
                "HideGirlNightTimeline": "Lady Day",
            },
            "SlotMachine": {
                "HighIconPayRules": ["RuziRudazEza", "BlondeGirl", "Derrick", "Longhorn", "Boot"],
                "GoingCrazyStartsOnMultipleReels": True,
            },
            "Audio": {
                "sound for line with high icons": "slots_win.wav",
                "sound for line with low icons": "DB_winning_line.wav",
                "sound for rich man win": "laughing baron",
                "sound for woman win": "laughing lady",
                "laughing baron": "QZ_congrats.wav",
                "laughing lady": "SB_collect.wav",
                "sound for wild card win": "slots_scatter.wav",
                "sound for wild planes fly": "SB_startspin.wav",
                "sound for wild convert": "firework_bang.wav",
            },
        },
    },
    weights={"WildCard": 0.43},
    server={
        "Symbols": called(
            (
                ("Icon9", "RuziRudazEza"),
                ("Icon8", "BlondeGirl"),
                ("Icon7", "Derrick"),
                ("Icon6", "Longhorn"),
                ("Icon5", "Boot"),
            )
        )
        | {"WildCard": {"Weight": 0.6}},
        "Features": {"Planes": {"Kind": "ChangingCells", "Trigger": "WildCard", "Count": [1, 3], "Into": "WildCard"}},
    },
    bonus_steps=levels([5, 10, 15, 20], [10, 20, 30], [20, 40, 60], [50, 75, 100], [100, 200, 400], last="Snake"),
    files={
        "lady.ccbi": LADY,
        "bonus_item.ccbi": ITEM,
        "bonus.ccbi": BONUS,
        "/RovarOzurir_Preload.ccbi": PRELOAD,
        "Preload.ccbi": None,
    },
    more_sheets={"loading": {f"{ZONE}_loading/plane.png": (195, 195, lambda: scaled(1.5, alone(biplane())))}},
    pictures=PICTURES,
    sounds={f"{ZONE}_{name}": file for name, file in SOUNDS.items()},
    texts={
        "pick_bonus_title": "Shopping with the baron",
        "pick_bonus_rules": (
            "Pick something in each shop. All that it is worth is yours, but beware of the rattlesnake!"
        ),
        f"{ZONE}_bonus_itemLabelFormat_gameOver": "A snake!",
    }
    | {f"{ZONE}_Bonus_Game_Motivation_Step{i}": words for i, words in enumerate(STORES)}
    | {f"{ZONE}_Bonus_CongratsFormula_{name}": words for name, words in FORMULA.items()},
    rules=(
        (
            "WildCard",
            (
                "Stands for every symbol but the star and the car. Each one that lands sends out planes, which turn"
                " other symbols wild."
            ),
        ),
        ("Scatter", "Three stars anywhere bring eight free spins by night, and all wins are doubled."),
        ("Bonus", "Three cars take you shopping with the baron: one thing in each of five shops."),
    ),
)
