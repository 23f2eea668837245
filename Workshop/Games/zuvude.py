"""Panda Garden: pandas are wild cards, and in free spins, which are played at night, they multiply."""
import math

from classic_kit import repeated
from draw import at
from game_files import Machine, merged
from hints_kit import hints_before, hints_settings, hints_sounds, hints_texts, multiplying_animations, multiplying_films
from layouts import Node
from motifs import animals, circle, curve, ellipse, scaled
from motifs.east import bamboo, fan, goldfish, lantern, lotus, pagoda, teapot
from motifs.scenery import clouds, grass, hills, mountains, rock, sea, sky
from slot_kit import Game, called, pay_rules

ZONE = "zuvude"
COLORS = "#d8f47a", "#4ca43c", "#0c4428"
MULTIPLIERS = 2, 3, 5


# ---- The garden, by day and by night


def bridge(x, base, width, rail="#d8341c"):
    arch = f"M{x},{base} Q{x + width / 2},{base - width * 0.42:.0f} {x + width},{base}"
    posts = "".join(
        curve(f"M{x + width * part:.0f},{base - width * 0.84 * part * (1 - part):.0f} v-34", "#5c0c10", 9)
        + curve(f"M{x + width * part:.0f},{base - width * 0.84 * part * (1 - part):.0f} v-34", rail, 4)
        for part in (0.02, 0.2, 0.4, 0.6, 0.8, 0.98)
    )
    return (
        curve(arch, "#5c0c10", 22)
        + curve(arch, "#f08a4a", 13)
        + posts
        + f'<g transform="translate(0 -34)">{curve(arch, "#5c0c10", 11)}{curve(arch, rail, 5)}</g>'
    )


def garden(at_night):
    light, land = (
        (
            (300, 150),
            (("#3c7c8c", "#1c4c5c", "#0c2c44"), ("#3c8c5c", "#145c44", "#083430"), ("#2c7c4c", "#0c4434", "#062424")),
        )
        if at_night
        else (
            (830, 170),
            (("#c4e8dc", "#8cc8c4", "#5ca4ac"), ("#b8ec7c", "#5cb44c", "#2c8444"), ("#8cdc5c", "#2c9444", "#0c5c34")),
        )
    )
    body = (
        sky("night" if at_night else "morning", light)
        + ("" if at_night else clouds())
        + mountains(360, land[0], None)
        + hills(350, land[1], 2)
        + pagoda(196, 372, 0.56, at_night)
        + pagoda(944, 372, 0.56, at_night)
    )
    body += sea(
        398, ("#4c8cd0", "#1c4c8c", "#0c1c54") if at_night else ("#c4f8f0", "#4cc4cc", "#147c9c"), light[0]
    ) + bridge(478, 430, 180)
    body += (
        hills(470, land[2], 1, 12)
        + rock(236, 478, 70)
        + rock(900, 478, 70)
        + grass(480, "#5cb46c" if at_night else "#b8f07c")
    )
    for x, base, height, width, turn in (
        (112, 640, 640, 22, 1),
        (148, 640, 560, 18, -3),
        (1024, 640, 640, 22, -1),
        (988, 640, 560, 18, 3),
    ):
        body += bamboo(
            x,
            base,
            height,
            width,
            turn,
            ("#7cb45c", "#2c7444", "#0c3c2c") if at_night else ("#d8f47a", "#7cc03a", "#2c7424"),
        )
    body += at(182, 448, 0.78, animals.panda()) + at(954, 448, 0.78, animals.panda())
    if at_night:
        body += "".join(
            circle(x, y, 70 * size, "url(#glow)", opacity=0.6) + at(x, y, size, lantern())
            for x, y, size in ((192, 176, 0.52), (250, 230, 0.4), (944, 176, 0.52), (886, 230, 0.4), (568, 110, 0.5))
        )
        body += "".join(
            circle(i * 211 % 1136, 330 + i * 67 % 200, 2 + i % 3, "#fff6a0", opacity=0.8) for i in range(40)
        )
    return body


# ---- Pandas


def leaves(part):
    """They fly up from a panda that lands."""
    body = ellipse(65, 65, 62 * part, 62 * part, "none", "#fffbc0", 9 * (1 - part) + 1, 1 - part)
    for i in range(10):
        turn, far = 36 * i + 40 * part, 14 + 48 * part
        x, y = 65 + far * math.cos(math.radians(turn)), 65 + far * math.sin(math.radians(turn))
        body += (
            '<path d="M0,0 Q12,-9 30,0 Q12,9 0,0 Z"'
            f' transform="translate({x:.1f} {y:.1f}) rotate({turn + 90 * part:.0f}) scale({1.1 - 0.5 * part:.2f})"'
            f' fill="#a8ec5c" stroke="#145c14" stroke-width="2.5" opacity="{min(1, 2.4 * (1 - part)):.2f}"/>'
        )
    return body


# ---- What the garden says

HINTS = [
    "Pandas stand for every other symbol but the lantern.",
    "Three lanterns light the garden for eight free spins.",
    "By night, pandas multiply what they win.",
    "The tiger pays best. Be kind to him.",
    "Tea tastes better after a win.",
    "Goldfish bring luck. So do five of them.",
    "Still water, spinning reels.",
]
CHEERS = [
    "The pandas clap their paws!",
    "What a lovely win!",
    "The whole garden smiles.",
    "Fortune flowers!",
    "More bamboo for everybody!",
]

EDGE, NIGHT = "#0c3a14", 480
GAME = Game(
    "",
    "Panda Garden",
    COLORS,
    [animals.tiger, goldfish, teapot, lotus, fan],
    wild=animals.panda,
    scatter=lantern,
    scene=lambda game: garden(False),
    backgrounds={"night": lambda: garden(True)},
    pictures=multiplying_films(ZONE, animals.panda, MULTIPLIERS, EDGE)
    | repeated(
        f"{ZONE}/lands/%02d.png",
        0,
        59,
        [(100, 100, lambda i=i: scaled(100 / 130, leaves(i / 9))) for i in range(9)],
    ),
    animations=multiplying_animations(ZONE, MULTIPLIERS),
    machine=Machine(
        draws_lines=True,
        behind=[Node("Sprite", frame=f"{ZONE}_night.png", position=(568, 320), scale=1.25, visible=False, tag=NIGHT)],
        front=hints_before(),
    ),
    settings={
        "Game": merged(
            hints_settings(ZONE, HINTS, CHEERS),
            {
                "BackgroundContainerNodeScatter": str(NIGHT),
                "RoundPreCompletionActions": ["WildAppearingAnimation"],
                "SlotMachine": {"WildAppearingAnimationFrameFormat": f"{ZONE}/lands/%02d.png"},
            },
        )
    },
    sounds=hints_sounds(ZONE, "Panda")
    | {f"{ZONE}_win_Multiplier.wav": "QZ_congrats.wav", "zuvude_sfx_MainGame_Anticipation.wav": "SB_electric.wav"},
    texts=hints_texts(ZONE, "Welcome to the garden!", HINTS, CHEERS),
    lobby={"ZoneId": 104, "MinRank": "6", "ZoneData": {"OrderId": 6, "Jackpots": ["golden"]}},
    weights={"WildCard": 1.35},
    server={
        "Symbols": called(pay_rules("Tiger", "Goldfish", "Teapot", "Lotus Flower", "Fan")),
        "Features": {
            "Pandas": {
                "Kind": "MultiplierWilds",
                "In": "FreeRounds",
                "Multipliers": list(MULTIPLIERS),
                "Symbol": "Icon6",
            }
        },
    },
    rules=(
        (
            "WildCard",
            (
                "Pandas stand for every symbol but the lantern. In free spins each multiplies the wins that it is part"
                " of by 2, 3 or 5."
            ),
        ),
        ("Scatter", "Three lanterns anywhere bring eight free spins at night, and all wins are doubled."),
    ),
)
