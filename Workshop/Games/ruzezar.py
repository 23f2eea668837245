"""Outback Bounce: a kangaroo opens the game. The reels fly up when the day turns to night for free spins, and come down
again."""
import math

from classic_kit import repeated
from draw import at, rounded, shape, star, symbol
from game_files import Machine, merged
from hints_kit import (
    hints_before,
    hints_settings,
    hints_sounds,
    hints_texts,
    multiplying_animations,
    multiplying_pictures,
    stacked_screens,
)
from layouts import MIDDLE, fade, include, label, layout, node, page, plate, sprite, timeline
from motifs import animals, both, circle, curve, ellipse, shine
from motifs.animals import look
from motifs.scenery import bush, clouds, grass, hills, rock, sky, tree
from sheets import alone, gradients
from slot_kit import Game, called, pay_rules

ZONE, EDGE, INK = "ruzezar", "#5c1404", "#2c1206"
COLORS = "#ffc46a", "#d8542c", "#4c140c"


# ---- Symbols


def kangaroo():
    ear = shape("M44,40 Q16,30 18,2 Q42,2 58,30 Z", "url(#roo)", INK, 4) + shape(
        "M43,32 Q27,24 26,10 Q39,14 50,28 Z", "#ffc8b4", "none", 0
    )
    return alone(
        gradients(roo=("#f4b478", "#c07038", "#74381a"), snout=("#fff0dc", "#f0c89c", "#c08c5c"))
        + symbol(
            both(ear)
            + shape(
                "M65,26 Q98,26 98,60 Q96,78 88,90 Q88,124 65,126 Q42,124 42,90 Q34,78 32,60 Q32,26 65,26 Z",
                "url(#roo)",
                INK,
                4.4,
            )
            + shape("M65,72 Q84,74 86,96 Q84,121 65,121 Q46,121 44,96 Q46,74 65,72 Z", "url(#snout)", "none", 0)
            + look("#7a4a1c", (47, 60), (83, 60), radius=8.6)
            + shape("M52,94 Q65,86 78,94 Q76,106 65,108 Q54,106 52,94 Z", "#3a2420", INK, 3)
            + ellipse(61, 95, 5, 2.2, "#fff", opacity=0.8)
            + curve("M65,108 V112 M55,113 Q65,120 75,113", INK, 3.2)
            + curve("M50,34 Q65,28 80,34", "#fff", 4, 0.35)
        )
    )


def koala():
    ear = (
        circle(22, 34, 21, "url(#coat)", INK, 4)
        + circle(23, 36, 12, "#fff0f4")
        + curve("M10,42 l-6,4 M14,50 l-4,6", "#fff", 3)
    )
    return alone(
        gradients(coat=("#dce4f0", "#98a4bc", "#5c6480"))
        + symbol(
            both(ear)
            + ellipse(65, 72, 50, 50, "url(#coat)", INK, 4.4)
            + ellipse(65, 106, 27, 13, "#f4f8ff", opacity=0.85)
            + look("#5c3c1c", (42, 66), (88, 66), radius=7.6)
            + shape("M65,54 Q80,54 80,78 Q78,98 65,98 Q52,98 50,78 Q50,54 65,54 Z", "#3c3448", INK, 3.6)
            + ellipse(60, 66, 5, 8, "#fff", opacity=0.45)
            + curve("M52,106 Q65,114 78,106", INK, 3.4)
        )
    )


def dingo():
    return animals.canine(("#ffd08c", "#e08c3c", "#a0541c"), "#401c08", "#fff8ec", "#8c5414", "#ffc0a0", 8)


def platypus():
    return alone(
        gradients(pelt=("#b07c54", "#70422c", "#3c2018"), bill=("#ffd88c", "#f09c34", "#b05c14"))
        + symbol(
            shape("M65,8 Q112,10 112,58 Q112,88 96,98 H34 Q18,88 18,58 Q18,10 65,8 Z", "url(#pelt)", INK, 4.4)
            + look("#3c7a9c", (42, 46), (88, 46), radius=8)
            + curve("M46,20 Q65,12 84,20", "#fff", 5, 0.35)
            + shape(
                "M65,64 Q84,62 96,74 Q126,78 124,98 Q118,122 65,122 Q12,122 6,98 Q4,78 34,74 Q46,62 65,64 Z",
                "url(#bill)",
                INK,
                4.4,
            )
            + both(ellipse(54, 78, 3.6, 5, "#7a3c0c"))
            + curve("M14,100 Q65,116 116,100", "#7a3c0c", 3.6)
            + shine(40, 84, 12, 4)
        )
    )


def boomerang():
    return alone(
        gradients(wood=("#ffc87a", "#c8682c", "#702c10"))
        + symbol(
            shape(
                (
                    "M10,112 Q0,102 8,92 Q40,66 52,18 Q60,4 78,10 Q118,30 126,96 Q124,112 110,110 Q100,108 98,92 Q92,62"
                    " 72,50 Q58,86 28,112 Q18,118 10,112 Z"
                ),
                "url(#wood)",
                INK,
                4.6,
            )
            + "".join(
                circle(x, y, 4.4, c)
                for x, y, c in (
                    (30, 92, "#fff6d8"),
                    (42, 78, "#ffe14a"),
                    (52, 62, "#fff6d8"),
                    (60, 44, "#ffe14a"),
                    (68, 28, "#fff6d8"),
                    (86, 38, "#ffe14a"),
                    (98, 54, "#fff6d8"),
                    (106, 72, "#ffe14a"),
                    (111, 92, "#fff6d8"),
                )
            )
            + curve("M60,20 Q66,12 76,16", "#fff", 4, 0.7)
        )
    )


def southern_sky():
    """Its best known stars."""
    return alone(
        gradients(dark=("#6a7af0", "#2c2c9c", "#0c0c48"))
        + symbol(
            circle(65, 65, 58, "url(#dark)", "#08082c", 4.4)
            + "".join(
                shape(star(x, y, r, r * 0.42, 7), "#fffbd8", "#ffc83c", 2.4)
                for x, y, r in ((65, 24, 13), (65, 104, 16), (32, 58, 14), (98, 50, 13), (82, 74, 8))
            )
            + curve("M22,44 Q30,22 50,14", "#fff", 4, 0.5)
        )
    )


# ---- The outback, by day and by night


def domes(places):
    """Round rocks side by side, with light on one side: the left edge, the width and the height of each."""
    return "".join(
        shape(
            (
                f"M{x},446 Q{x + wide * 0.02:.0f},{446 - high * 0.8:.0f} {x + wide * 0.34:.0f},{446 - high * 0.97:.0f}"
                f" Q{x + wide * 0.84:.0f},{446 - high * 1.08:.0f} {x + wide},446 Z"
            ),
            "url(#mesa)",
            INK,
            4,
        )
        + curve(
            " ".join(
                f"M{x + wide * part:.0f},{446 - high * top:.0f} Q{x + wide * (part - 0.05):.0f},{446 - high * 0.4:.0f}"
                f" {x + wide * (part + 0.01):.0f},{446 - high * 0.1:.0f}"
                for part, top in ((0.36, 0.86), (0.56, 0.9), (0.76, 0.66))
            ),
            INK,
            4,
            0.2,
        )
        + curve(
            f"M{x + wide * 0.09:.0f},{446 - high * 0.5:.0f} Q{x + wide * 0.14:.0f},{446 - high * 0.78:.0f}"
            f" {x + wide * 0.3:.0f},{446 - high * 0.88:.0f}",
            "#fff",
            5,
            0.4,
        )
        for x, wide, high in places
    )


def gum_tree(x, base, size):
    """A koala sleeps in it."""
    trunk = (
        "M-16,0 Q-8,-70 -14,-130 Q-20,-170 -52,-200 L-44,-208 Q-14,-188 -2,-158 Q8,-194 40,-222 L48,-212"
        " Q20,-180 14,-130 Q8,-70 20,0 Z"
    )
    leaves = ((-62, -214, 44), (-18, -246, 50), (44, -236, 48), (76, -200, 30), (4, -206, 30))
    return alone(
        f'<g transform="translate({x} {base}) scale({size})">'
        + gradients(bark=("#fff6e4", "#d8b494", "#94644c"), crown=("#c8e88c", "#5ca05c", "#245c4c"))
        + shape(trunk, "url(#bark)", INK, 5)
        + curve("M-6,-20 V-50 M4,-70 V-104 M-5,-112 V-130", "#94644c", 4, 0.6)
        + "".join(ellipse(u, v, r + 3, r * 0.72 + 3, INK) for u, v, r in leaves)
        + "".join(ellipse(u, v, r, r * 0.72, "url(#crown)") for u, v, r in leaves)
        + "".join(
            ellipse(u - r * 0.3, v - r * 0.32, r * 0.4, r * 0.17, "#f4ffc8", opacity=0.6) for u, v, r in leaves[:3]
        )
        + ellipse(-2, -116, 25, 32, "#98a4bc", INK, 5)
        + at(-2, -152, 0.56, koala())
        + curve("M-22,-124 Q-8,-116 8,-122 M-20,-98 Q-6,-90 10,-97", INK, 13)
        + curve("M-22,-124 Q-8,-116 8,-122 M-20,-98 Q-6,-90 10,-97", "#98a4bc", 7)
        + "</g>"
    )


def kangaroo_at(x, base, size, flip=1):
    return (
        f'<g transform="translate({x} {base}) scale({size * flip} {size}) translate(-130 -286)">'
        + ellipse(140, 284, 96, 11, INK, opacity=0.3)
        + alone(jumper())
        + "</g>"
    )


def outback(at_night=False):
    red, ground = (
        (("#7a3c74", "#4c2058", "#240c38"), (("#5c3470", "#341848", "#180a2c"), ("#4c2860", "#240c38")))
        if at_night
        else (("#ff9c5a", "#d8502c", "#842014"), (("#ffb45c", "#d86c2c", "#8c3414"), ("#f08c44", "#a8401c")))
    )
    stars = (
        "".join(circle(i * 197 % 1136, i * 83 % 330, 1.4 + i % 3, "#fff", opacity=0.85) for i in range(90))
        if at_night
        else clouds()
    )
    rock_ = shape(
        "M250,440 Q262,320 330,300 Q430,262 568,270 Q730,262 812,304 Q872,330 888,440 Z", "url(#mesa)", INK, 4
    ) + curve("M330,320 V420 M410,296 V400 M500,290 V420 M610,288 V410 M700,294 V420 M790,320 V410", INK, 4, 0.22)
    edge = "".join(alone(tree(x, y, h, "round", "green")) for x, y, h in ((44, 520, 270), (1100, 520, 280)))
    return (
        sky("night" if at_night else "day", (960, 110))
        + stars
        + alone(gradients(mesa=red) + rock_)
        + alone(gradients(mesa=red) + domes(((-30, 150, 150), (70, 170, 110), (1010, 190, 190), (884, 160, 240))))
        + hills(430, ground[0], 1, 12)
        + edge
        + gum_tree(204, 472, 1.12)
        + kangaroo_at(940, 478, 0.4, -1)
        + kangaroo_at(240, 482, 0.24, -1)
        + hills(500, ground[1], 3, 10)
        + "".join(bush(x, y, w) for x, y, w in ((170, 530, 90), (966, 530, 96)))
        + grass(560, "#7c5ca0" if at_night else "#ffe08a", 50)
        + rock(180, 600, 80, ("#e0906c", "#a8503c", "#5c2424"))
        + rock(980, 604, 70, ("#e0906c", "#a8503c", "#5c2424"))
    )


def jumper():
    """300 × 300: the whole kangaroo, which jumps to the right."""
    tail = curve("M96,196 Q40,200 14,262", INK, 38) + curve("M96,196 Q40,200 14,262", "#c07038", 28)
    body = shape(
        "M150,92 Q206,110 200,176 Q196,226 150,238 Q92,240 84,196 Q84,128 150,92 Z", "url(#fur)", INK, 6
    ) + ellipse(172, 178, 24, 40, "#ffe4c4", opacity=0.9)
    leg = shape(
        "M104,184 Q150,170 160,210 Q160,240 138,256 L206,262 Q226,268 220,284 H112 Q92,280 96,256 Z",
        "url(#fur)",
        INK,
        6,
    )
    arm = curve("M184,150 Q216,160 232,146", INK, 24) + curve("M184,150 Q216,160 232,146", "#d88c4c", 14)
    return alone(gradients(fur=("#f4b478", "#c07038", "#74381a")) + tail + body + leg + arm) + at(
        184, 72, 1.0, kangaroo()
    )


def sign():
    """100 × 130: it warns of kangaroos."""
    return alone(
        rounded(45, 84, 10, 46, 3, "#a87c5c", INK, 3)
        + shape("M50,4 L96,50 L50,96 L4,50 Z", "#ffc81c", INK, 5)
        + shape("M50,13 L87,50 L50,87 L13,50 Z", "none", INK, 3)
        + at(50, 50, 0.38, kangaroo())
    )


def southern_light(part):
    """130 × 130: the sign of a scatter that lands."""
    swell = math.sin(math.pi * part)
    return circle(65, 65, 64, "url(#glow)", opacity=round(swell, 2)) + at(
        65, 65, 0.9 + 0.12 * swell, f'<g transform="rotate({72 * part:.0f} 65 65)">{southern_sky()}</g>'
    )


# ---- The layouts

BACKGROUND, REELS, NIGHT_REELS, LOGO, INFO, SIGN, INTRO = 300, 301, 302, 303, 304, 305, 306
HEIGHT = 452
ABOVE = HEIGHT * 1.5
FLIES = {
    "Raised": {"position": [(0, 0, ABOVE)]},
    "Enter": {"position": [(0, 0, ABOVE), (1, 0, 0, "bounceOut")]},
    "Leave": {"position": [(0, 0, 0), (1, 0, ABOVE)]},
}
FADES = {"To Scatter": fade(0, 255, 1), "To Normal": fade(255, 0, 1)}
JUMPS = [
    (0, -180, 190),
    (0.35, 30, 430, "out 2"),
    (0.7, 220, 190, "in 2"),
    (1.2, 400, 470, "out 2"),
    (1.75, 568, 190, "in 2"),
    (2.7, 568, 190),
    (3, 800, 480, "out 2"),
    (3.4, 1300, 250, "in 2"),
]

FILES = {
    "background.ccbi": layout(
        "Day and night.",
        sprite(f"{ZONE}_scene.png", at=(0, 0), scale=1.25),
        sprite(f"{ZONE}_night.png", at=(0, 0), scale=1.25, opacity=0, during=FADES),
        size=(0, 0),
        timelines=[timeline(name, 1) for name in FADES],
    ),
    "reels.ccbi": layout(
        "Reels that fly.",
        node(
            node(sprite(f"{ZONE}/reels.png", at=(428, 226)), tag=200),
            node(sprite(f"{ZONE}/reels_free.png", at=(428, 226), opacity=0, tag=221), tag=NIGHT_REELS),
            sprite(f"{ZONE}/machine.png", at=(428, 226)),
            tag=1,
            during=FLIES,
        ),
        size=(856, HEIGHT),
        timelines=[timeline(name, 1) for name in FLIES],
    ),
    "sign.ccbi": layout(
        "A road sign.",
        sprite(
            f"{ZONE}/sign.png",
            at=(0, 0),
            anchor=(0.5, 0),
            during={
                "Appear": {"scale": [(0, 0), (0.6, 1, "backOut 2")], "rotation": [(0, 0), (0.6, 9), (0.8, -7), (1, 0)]}
            },
        ),
        size=(0, 0),
        timelines=[timeline("Appear", 1)],
    ),
    "intro.ccbi": layout(
        "The kangaroo that opens the game.",
        sprite(
            f"{ZONE}/jumper.png",
            at=(-180, 190),
            during={
                "Intro": {
                    "position": JUMPS,
                    "rotation": [
                        (0, -12),
                        (0.35, 0),
                        (0.7, 12),
                        (0.72, -12),
                        (1.2, 0),
                        (1.75, 0),
                        (2.7, 0),
                        (2.72, -14),
                        (3.4, 12),
                    ],
                }
            },
        ),
        sprite(
            f"{ZONE}/title.png",
            at=(568, 430),
            scale=0,
            during={"Intro": {"scale": [(0, 0), (1.9, 0), (2.3, 1.5, "backOut 2"), (3.1, 1.5), (3.4, 0)]}},
        ),
        timelines=[timeline("Intro", 3.4)],
    ),
}


class FlyingMachine(Machine):
    def layout(self, zone, game, device, size):
        place = 568, 114
        return layout(
            (
                "The machine of Outback Bounce. Its pages are the scene with the reels, the"
                " control bar,\n# the display of free spins, the hints, the sign, and the opening."
            ),
            page(
                include(f"{ZONE}_background.ccbi", MIDDLE, tag=BACKGROUND),
                include(f"{ZONE}_reels.ccbi", (140, 104), tag=REELS),
            ),
            include(self.bar),
            page(
                node(
                    plate((380, 32), place),
                    label("", 21, (508, 114), "#ffec96", tag=1),
                    label("", 22, (706, 114), "#ff7878", tag=2),
                    tag=INFO,
                )
            ),
            page(sprite(f"{ZONE}/title.png", at=(568, 543), scale=0.4, tag=LOGO), *hints_before()),
            page(include(f"{ZONE}_sign.ccbi", (984, 112), tag=SIGN)),
            page(include(f"{ZONE}_intro.ccbi", tag=INTRO, visible=False)),
        )


HINTS = [
    "The kangaroo pays best. Hop along!",
    "Three southern skies bring eight free spins.",
    "By night, boomerangs multiply by 2 or 3.",
    "Boomerangs stand for every symbol but the sky.",
    "Koalas sleep all day. You needn't.",
    "Mind the platypus: it is for real.",
]
CHEERS = [
    "What a jump!",
    "The outback cheers!",
    "That came back, like a boomerang.",
    "Bouncing higher!",
    "Even the koala is awake!",
    "Good on you!",
    "A pouch full of coins!",
    "The dingoes howl for you.",
]
RULES = pay_rules("Kangaroo", "Koala", "Dingo", "Platypus", "Eagle")

GAME = Game(
    "",
    "Outback Bounce",
    COLORS,
    [kangaroo, koala, dingo, platypus, animals.eagle],
    wild=boomerang,
    scatter=southern_sky,
    scene=lambda game: outback(),
    icon=kangaroo,
    backgrounds={"night": lambda: outback(True)},
    names={"Icon9": "H1"},
    animations=multiplying_animations(ZONE, (2, 3)),
    files=FILES,
    pictures=multiplying_pictures(ZONE, boomerang, EDGE, 30)
    | repeated(
        f"{ZONE}/icons_animations/ScatterWinning/%03d.png",
        1,
        30,
        [(130, 130, lambda part=i / 9: southern_light(part)) for i in range(10)],
    )
    | {f"{ZONE}/jumper.png": (300, 300, jumper), f"{ZONE}/sign.png": (100, 130, sign)},
    room={"tablet": (932, 640)},
    machine=FlyingMachine(draws_lines=True, info_tag=INFO),
    settings={
        "Game": merged(
            hints_settings(
                ZONE,
                HINTS,
                CHEERS,
                EnteringScene={
                    "IntroSceneNode": str(INTRO),
                    "IntroTimeline": "Intro",
                    "InitialTimeline": "Raised",
                    "EnteringTransitionTimeline": "Enter",
                },
                **stacked_screens(
                    ("#...#", "##.##", "#...#"), (".#.#.", ".#.#.", ".#.#."), ("..###", "..###", "..###")
                ),
            ),
            {
                "TagPaths": {
                    "BackgroundCCB": str(BACKGROUND),
                    "ReelsCCB": str(REELS),
                    "ReelsScatterNode": f"{REELS},1,{NIGHT_REELS}",
                    "SignCCB": str(SIGN),
                    "GameLogo": str(LOGO),
                },
                "InfoLayer": {"TagPaths": {"InfoLayerContentNode": str(INFO)}},
                "Timelines": {
                    "ToNormalTimeline": "To Normal",
                    "ToScatterTimeline": "To Scatter",
                    "ToScatterTransitionTimeline": "Leave",
                    "EnteringSignAnimation": "Appear",
                },
                "SlotMachine": {
                    "ShowScatterAnimationFramePathFormat": f"{ZONE}/icons_animations/ScatterWinning/%03d.png",
                    "ShowScatterAnimationFramesCount": 30,
                },
                "Audio": {
                    "sound for opening scene kangaroo jump in": f"{ZONE}_jump_in.wav",
                    "sound for opening scene kangaroo jump out": f"{ZONE}_jump_out.wav",
                    "sound for opening scene sign": f"{ZONE}_sign.wav",
                    "sound for main game reels transition": f"{ZONE}_reels.wav",
                },
            },
        )
    },
    sounds=hints_sounds(ZONE, "Kangaroo")
    | {
        f"{ZONE}_jump_in.wav": "SB_collect.wav",
        f"{ZONE}_jump_out.wav": "coins.wav",
        f"{ZONE}_sign.wav": "DB_sparkle_animation.wav",
        f"{ZONE}_reels.wav": "slots_scatter.wav",
    },
    texts=hints_texts(ZONE, "G'day!", HINTS, CHEERS),
    weights={"WildCard": 1.83},
    server={
        "Symbols": called(RULES) | {"Scatter2": {"Needed": 3}},
        "Features": {
            "Boomerangs": {"Kind": "MultiplierWilds", "In": "FreeRounds", "Multipliers": [2, 3], "Symbol": "Icon6"}
        },
        "InFreeRounds": {"Symbols": {"Scatter": {"Name": "Scatter2"}, "Scatter2": None}},
    },
    rules=(
        (
            "WildCard",
            (
                "Boomerangs stand for every symbol but the southern sky. In free spins each multiplies the wins that it"
                " is part of by 2 or 3."
            ),
        ),
        ("Scatter", "Three southern skies anywhere bring eight free spins by night, and all wins are doubled."),
    ),
)
