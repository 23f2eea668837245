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
from motifs import animals, circle, curve
from motifs.scenery import clouds, grass, hills, mountains, rock, sky
from sheets import alone, gradients
from slot_kit import Game, called, pay_rules

ZONE, EDGE = "reruvarirur", "#5c1404"
COLORS = "#ffd27a", "#c85a1c", "#541808"
INK = "#2c0e06"


# ---- Symbols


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


def bison(x, base, size, color="#3c1410", rim="#ff9c4a"):
    """It walks to the left."""
    body = (
        "M8,52 Q4,36 18,30 Q30,8 52,6 Q78,10 98,20 Q120,20 126,38 L131,64 L123,46 Q122,56 117,62 L120,90 H110 L105,66"
        " Q84,73 66,68 L64,90 H54 L52,70 L46,90 H37 L38,67 Q32,70 26,66 L20,78 L15,64 Q8,62 8,52 Z"
    )
    return (
        f'<g transform="translate({x} {base - 90 * size:.0f}) scale({size})"><path d="{body}" fill="{color}"/>'
        '<path d="M20,30 Q12,28 13,18 Q20,22 27,26 Z" fill="#ffe8c0"/>'
        + curve("M30,19 Q40,8 54,7 Q78,11 98,21 Q118,21 125,36", rim, 3, 0.8)
        + "</g>"
    )


def prairie(game=None):
    herd = "".join(
        bison(x, y, s)
        for x, y, s in (
            (36, 470, 0.62),
            (140, 462, 0.5),
            (232, 474, 0.66),
            (830, 466, 0.56),
            (930, 474, 0.66),
            (1036, 464, 0.52),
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
        + bison(-10, 616, 1.35, "#2c0e0a")
        + bison(960, 618, 1.4, "#2c0e0a")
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
    [animals.buffalo, animals.eagle, cougar, animals.wolf, animals.deer],
    wild=sunset,
    scatter=storm,
    scene=prairie,
    icon=animals.buffalo,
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
