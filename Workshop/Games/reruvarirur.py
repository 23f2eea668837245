"""Prairie Thunder: a herd of buffaloes, led by Zavevir. It stands in stacks, and the setting sun multiplies in free
spins."""
from draw import shape, symbol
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
from motifs import animals, both, circle, curve, ellipse
from motifs.animals import look
from motifs.scenery import clouds, grass, hills, mountains, rock, sky
from sheets import alone, gradients
from slot_kit import Game, called, pay_rules

ZONE, EDGE = "reruvarirur", "#5c1404"
COLORS = "#ffd27a", "#c85a1c", "#541808"
INK = "#2c0e06"


# ---- Symbols


def leader():
    """The evening sun is on his wool."""
    horn = (
        shape("M36,46 Q6,54 3,26 Q3,12 12,4 Q11,26 24,30 Q34,32 42,36 Z", "url(#ivory)", INK, 4)
        + curve("M9,20 Q8,36 22,41", "#fff", 4, 0.8)
        + curve("M22,33 L19,46 M30,34 L29,47", "#a8743c", 2.6, 0.6)
    )
    wool = (
        "M24,56 Q14,47 24,38 Q22,24 37,23 Q43,9 56,13 Q65,5 74,13 Q87,9 93,23 Q108,24 106,38 Q116,47 106,56"
        " Q114,70 102,79 Q103,94 90,97 Q87,111 75,113 L65,127 L55,113 Q43,111 40,97 Q27,94 28,79 Q16,70 24,56 Z"
    )
    return alone(
        gradients(
            wool=("#ffdc8c", "#e0943c", "#93481a"),
            face=("#e8a860", "#b0682c", "#743814"),
            snout=("#8c5a48", "#58302c", "#30181c"),
            ivory=("#ffffff", "#fff0c4", "#d0a45c"),
        )
        + symbol(
            both(horn)
            + shape(wool, "url(#wool)", INK, 4.4)
            + curve("M33,60 q7,5 5,13 M97,60 q-7,5 -5,13 M37,84 q7,1 9,8 M93,84 q-7,1 -9,8", "#93481a", 3.4, 0.7)
            + both(shape("M40,62 Q24,56 18,66 Q26,76 42,72 Z", "url(#face)", INK, 3.4))
            + shape(
                "M43,52 Q65,42 87,52 Q92,74 85,92 Q82,113 65,113 Q48,113 45,92 Q38,74 43,52 Z", "url(#face)", INK, 3.6
            )
            + look("#ffb01c", (50, 68), (80, 68), radius=7.4, slant=12)
            + both(curve("M40,58 Q49,55 57,61", INK, 5))
            + shape("M65,82 Q84,82 84,97 Q82,111 65,111 Q48,111 46,97 Q46,82 65,82 Z", "url(#snout)", INK, 3.4)
            + both(ellipse(56, 95, 4.4, 5.4, "#12080c", turn=20))
            + curve("M57,104 Q65,108 73,104", "#12080c", 3)
            + ellipse(61, 87, 9, 2.8, "#fff", opacity=0.45)
            + shape(
                (
                    "M37,48 Q30,36 42,30 Q44,18 56,21 Q65,13 74,21 Q86,18 88,30 Q100,36 93,48 Q90,58 82,52 Q80,62 72,56"
                    " Q65,66 58,56 Q50,62 48,52 Q40,58 37,48 Z"
                ),
                "url(#wool)",
                INK,
                3.6,
            )
            + curve("M50,34 q-4,6 -1,12 M65,28 q-3,10 0,20 M80,34 q4,6 1,12", "#93481a", 3.2, 0.7)
            + curve("M47,28 Q54,22 60,25", "#fff", 4.4, 0.8)
        )
    )


def cougar():
    return animals.feline(
        ("#ffdca4", "#d89a50", "#8c5420"),
        "#40200a",
        "#fff6e4",
        "#e8a81c",
        curve("M58,20 Q65,28 72,20 M52,32 Q65,42 78,32", "#8c5420", 4, 0.7),
    )


def sunset():
    """The sun goes down behind the mesas."""
    beams = "".join(
        f'<path d="M65,70 L{x},{y} L{x + 12},{y - 2} Z" fill="#ffe88a" opacity="0.55"/>'
        for x, y in ((4, 44), (18, 20), (42, 6), (70, 6), (96, 18), (112, 42))
    )
    return alone(
        gradients(dusk=("#7a2a8c", "#f0603c", "#ffc83c"), land=("#c8502c", "#7a2418", "#40100c"))
        + symbol(
            circle(65, 64, 60, "url(#dusk)", INK, 4.4)
            + beams
            + circle(65, 72, 30, "#fff3a8", "#f0901c", 4)
            + shape(
                "M8,82 L16,60 H40 L48,82 H84 L90,66 H112 L121,84 Q112,124 65,124 Q18,124 8,82 Z", "url(#land)", INK, 4
            )
            + curve("M18,70 H42 M92,76 H114", "#ff9c5a", 4, 0.6)
            + curve("M30,102 Q65,92 100,102", "#ff9c5a", 4, 0.4)
        )
    )


def storm():
    """A thundercloud."""
    return alone(
        gradients(cloud=("#e4ecff", "#8c9ccc", "#3c4880"), bolt=("#fffbd0", "#ffd42c", "#f08c0c"))
        + symbol(
            shape("M60,62 H90 L76,86 H94 L52,128 L62,98 H44 Z", "url(#bolt)", INK, 4.4)
            + shape(
                "M32,78 Q6,78 8,54 Q10,36 30,36 Q36,10 64,10 Q90,8 96,32 Q122,32 122,56 Q122,78 98,78 Z",
                "url(#cloud)",
                "#141a3c",
                4.4,
            )
            + curve("M34,44 Q42,24 62,22 M18,56 Q20,46 30,46", "#fff", 5, 0.7)
        )
    )


# ---- The prairie


def bison(x, base, size, flip=1):
    """It walks to the left, or to the right; 130 × 90 of the size, from its middle."""
    body = (
        "M8,52 Q4,36 18,30 Q30,8 52,6 Q78,10 98,20 Q120,20 126,38 L131,64 L123,46 Q122,56 117,62 L120,90 H110 L105,66"
        " Q84,73 66,68 L64,90 H54 L52,70 L46,90 H37 L38,67 Q32,70 26,66 L20,78 L15,64 Q8,62 8,52 Z"
    )
    wool = (
        "M10,52 Q6,38 19,31 Q31,9 52,7 Q68,9 76,20 Q74,34 66,44 Q66,58 56,66 Q48,76 40,66 Q32,70 26,65 L20,76 L16,63 Z"
    )
    return alone(
        f'<g transform="translate({x} {base - 90 * size:.0f}) scale({size * flip} {size}) translate(-65 0)">'
        + gradients(hide=("#c87c3c", "#74381c", "#3c1810"), wool=("#ffcc7c", "#c07430", "#6c3214"))
        + ellipse(66, 89, 58, 5, "#3c1408", opacity=0.4)
        + shape(body, "url(#hide)", INK, 4.4)
        + shape(wool, "url(#wool)", INK, 3)
        + shape("M22,34 Q10,30 12,16 Q20,22 31,27 Z", "#fff4d0", INK, 2.6)
        + circle(20, 46, 3, INK)
        + circle(19.3, 45, 1, "#fff")
        + curve("M34,30 Q40,36 36,44 M48,26 Q54,34 49,44 M60,28 Q62,36 58,46 M40,50 Q44,56 40,62", "#6c3214", 2.8, 0.7)
        + curve("M34,20 Q42,11 54,11 Q78,14 97,24 Q114,24 120,34", "#ffe8a8", 3.4, 0.9)
        + "</g>"
    )


def prairie(game=None):
    herd = "".join(
        bison(x, y, s, flip)
        for x, y, s, flip in (
            (64, 440, 0.46, 1),
            (210, 436, 0.4, -1),
            (140, 446, 0.5, -1),
            (905, 438, 0.42, 1),
            (985, 446, 0.52, 1),
            (1080, 440, 0.46, -1),
        )
    )
    return (
        sky("sunset", (568, 330))
        + clouds("#ffd8a8", "#f08c6c", 0.7)
        + mountains(430, ("#c87c8c", "#8c4470", "#4c2450"), None)
        + hills(430, ("#f0a04c", "#b85c2c"), 1, 14)
        + herd
        + hills(490, ("#e8a83c", "#a85c1c", "#5c2c0c"), 3, 10)
        + grass(520, "#ffd46a", 90)
        + bison(166, 487, 0.86, -1)
        + bison(970, 487, 0.86)
        + bison(50, 616, 1.35, -1)
        + bison(1080, 618, 1.4)
        + rock(206, 610, 60, ("#e8a07c", "#a85c48", "#5c2c28"))
        + rock(930, 622, 54, ("#e8a07c", "#a85c48", "#5c2c28"))
    )


HINTS = [
    "Zavevir leads the herd, and pays best of all.",
    "Three thunderclouds bring eight free spins.",
    "In free spins the sun multiplies by 2 or 3.",
    "The sunset stands for every symbol but the cloud.",
    "Listen: hooves, far away!",
    "Eagles see luck from miles above.",
    "Keep calm and follow the herd.",
]
CHEERS = [
    "The herd is thundering!",
    "What a stampede!",
    "The prairie is yours!",
    "Even the wolves applaud.",
    "That was worth the ride!",
]
RULES = pay_rules("Zavevir", "Eagle", "Cougar", "Wolf", "Reindeer")

GAME = Game(
    "",
    "Prairie Thunder",
    COLORS,
    [leader, animals.eagle, cougar, animals.wolf, animals.deer],
    wild=sunset,
    scatter=storm,
    scene=prairie,
    icon=leader,
    names={"Icon9": "H1"},
    pictures=multiplying_pictures(ZONE, sunset, EDGE, 120),
    animations=multiplying_animations(ZONE, (2, 3)),
    machine=Machine(draws_lines=True, front=hints_before()),
    settings={
        "Game": merged(
            hints_settings(
                ZONE,
                HINTS,
                CHEERS,
                **stacked_screens(
                    ("##.##", "##.##", "##.##"),
                    ("#.#.#", "#.#.#", "#.#.#"),
                    (".###.", ".###.", ".###."),
                    ("###..", "###..", "###.."),
                ),
            ),
            {
                "Popup": {
                    "PublishCoupons": {
                        "HasMegawinTicker": True,
                        "MegaWinPublishCouponName": "MegaWin",
                        "MegaWinPublishAtlasDescriptorTagFormat": "%s",
                    }
                }
            },
        )
    },
    sounds=hints_sounds(ZONE, "Zavevir"),
    texts=hints_texts(ZONE, "Welcome to the prairie!", HINTS, CHEERS),
    weights={"WildCard": 1.83},
    server={
        "Symbols": called(RULES) | {"Scatter2": {"Needed": 3}},
        "Features": {"Suns": {"Kind": "MultiplierWilds", "In": "FreeRounds", "Multipliers": [2, 3], "Symbol": "Icon6"}},
        "InFreeRounds": {"Symbols": {"Scatter": {"Name": "Scatter2"}, "Scatter2": None}},
    },
    rules=(
        (
            "WildCard",
            (
                "The sunset stands for every symbol but the thundercloud. In free spins each multiplies the wins that"
                " it is part of by 2 or 3."
            ),
        ),
        ("Scatter", "Three thunderclouds anywhere bring eight free spins, and all wins are doubled."),
    ),
)
