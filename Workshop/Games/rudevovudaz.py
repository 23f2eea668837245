"""Hero Patrol: heroes shoot at other symbols, which become heroes like them and stay."""
import math
from types import SimpleNamespace

from draw import at, rounded, shape, star, symbol, text
from game_files import Machine, Replaced
from layouts import include, label, layout, plate, sprite, timeline
from motifs import circle, curve, emblems, on_circle, people, scenery, shine, space, travel, treasures
from sheets import alone, gradients
from signs import MORE_ROUNDS
from slot_kit import FRAMES, Game, emblem

ZONE = "rudevovudaz"
INK = "#0c0c34"

# ---- Symbols


def robot():
    """The villain."""
    return alone(
        gradients(steel=("#ffffff", "#b4c4e0", "#5c6c98"), visor=("#ff9a6a", "#f0203c", "#7c0014"))
        + symbol(
            shape("M18,126 Q18,104 42,100 H88 Q112,104 112,126 Z", "url(#steel)", INK, 4)
            + curve("M65,20 V4", INK, 7)
            + circle(65, 5, 7, "url(#redBall)", INK, 3)
            + rounded(8, 48, 16, 34, 5, "url(#gold)", INK, 4)
            + rounded(106, 48, 16, 34, 5, "url(#gold)", INK, 4)
            + shape(
                "M30,18 H100 Q112,20 112,34 V84 Q108,104 65,106 Q22,104 18,84 V34 Q18,20 30,18 Z", "url(#steel)", INK, 4
            )
            + shape("M26,40 Q65,30 104,40 L100,62 Q65,70 30,62 Z", "url(#visor)", INK, 4)
            + circle(48, 51, 6, "#fff6a0")
            + circle(82, 51, 6, "#fff6a0")
            + rounded(42, 78, 46, 15, 4, "#2c3454", INK, 3)
            + curve("M51,79 V92 M60,79 V92 M70,79 V92 M79,79 V92", "#b4c4e0", 3)
            + shine(36, 28, 12, 4, -8)
            + circle(65, 116, 6, "url(#gold)", INK, 2.6)
        )
    )


def third_hero():
    return people.person(
        skin="dark",
        hair="curly",
        color="black",
        eyes="#2c7a3c",
        wears="caped",
        cloth=("#c8ff8c", "#2cb04c", "#0c5c3c"),
        brows="bold",
        mouth="smirk",
        earrings="gold",
        turn=0.6,
        tilt=3,
    )


HEROES = (
    (people.hero, ("#c8f4ff", "#2a8cf0", "#0c2c8c"), "#5ad8ff"),
    (people.heroine, ("#ffd0f4", "#d83ac8", "#5c0c74"), "#ff7af0"),
    (third_hero, ("#e8ffb0", "#3cb84c", "#0c5428"), "#9cf45a"),
)


class HeroGame(Game):
    """Each hero is a wild card of its own."""

    def symbols(self):
        found = super().symbols()
        del found["WildCard"]
        return found | {
            f"WildCard{i}": lambda motif=motif, colors=colors: emblem(SimpleNamespace(colors=colors), motif, "WILD")
            for i, (motif, colors, _) in enumerate(HEROES, 1)
        }

    def moving(self):
        return [name for name in super().moving() if name != "WildCard"] + ["WildCard1", "WildCard2", "WildCard3"]


# ---- What they shoot


def ray(part, color):
    """To the right, from its left end on, in a box of 230 × 60."""
    end = 40 + 185 * min(1, 1.6 * part)
    start = max(0, 230 * (part - 0.55) / 0.45)
    bolt = " ".join(
        f"L{start + (end - start) * i / 8:.0f},{30 + (-1) ** i * (7 if 0 < i < 8 else 0)}" for i in range(9)
    ).replace("L", "M", 1)
    return (
        '<filter id="blur" x="-20%" y="-60%" width="140%" height="220%"><feGaussianBlur stdDeviation="5"/></filter>'
        '<g filter="url(#blur)">'
        + curve(bolt, color, 20, 0.8)
        + "</g>"
        + curve(bolt, color, 10)
        + curve(bolt, "#fff", 4.6)
        + f'<path d="{star(end - 6, 30, 22, 6, 6)}" fill="#fff"/>'
    )


def shockwave(part, color):
    """In a box of 150 × 150."""
    radius = 12 + 58 * part
    return (
        circle(75, 75, radius, "none", color, 16 * (1 - part) + 2, round(1 - 0.7 * part, 2))
        + circle(75, 75, radius * 0.8, "none", "#fff", 7 * (1 - part) + 1, round(1 - 0.8 * part, 2))
        + "".join(
            curve(
                (f"M{on_circle(75, 75, radius * 0.7, a, 0)} L{on_circle(75, 75, radius, a, 0)}"),
                "#fff",
                4,
                round(1 - part, 2),
            )
            for a in (math.tau * i / 10 for i in range(10))
        )
    )


PICTURES = {f"{ZONE}/nothing.png": (2, 2, lambda: "")}
for _kind, (_, _, _color) in enumerate(HEROES, 1):
    PICTURES |= {
        f"{ZONE}/ray{_kind}/{i + 1:02}.png": (230, 60, lambda i=i, color=_color: ray(i / 5, color)) for i in range(6)
    }
    PICTURES |= {
        f"{ZONE}/ray{_kind}/{i:02}.png": f"{ZONE}/nothing.png" for i in range(7, 41)
    }  # a ray is seen for a seventh of its film
    PICTURES |= {
        f"{ZONE}/wave{_kind}/{i + 1:02}.png": (150, 150, lambda i=i, color=_color: shockwave(i / 6, color))
        for i in range(7)
    } | {f"{ZONE}/wave{_kind}/08.png": f"{ZONE}/nothing.png"}


# ---- By night, that is in free rounds, all symbols glow


def glowing(draw, part):
    return (
        '<filter id="neon" x="-30%" y="-30%" width="160%" height="160%"><feMorphology in="SourceAlpha"'
        f' operator="dilate" radius="{1 + 2 * part:.1f}"/><feGaussianBlur stdDeviation="{2.4 + 2 * part:.1f}"/>'
        '<feColorMatrix values="0 0 0 0 0.45  0 0 0 0 0.9  0 0 0 0 1  0 0 0 1 0"/><feMerge><feMergeNode/>'
        '<feMergeNode in="SourceGraphic"/></feMerge></filter><g filter="url(#neon)">'
        + at(80, 66, 0.94, draw())
        + "</g>"
    )


GLOWS, NIGHT_FILM = 3, (0, 0, 0, 0, 0, 1, 1, 1, 2, 2, 2, 2, 2, 1, 1, 1)


def night_pictures(game):
    found = {}
    for name, draw in game.symbols().items():
        found |= {
            f"{ZONE}/night/{name}_{i}.png": (160, 133, lambda draw=draw, i=i: glowing(draw, i / 2))
            for i in range(GLOWS)
        }
        found |= {
            f"{ZONE}/night/{name}/{frame:02}.png": f"{ZONE}/night/{name}_{i}.png" for frame, i in enumerate(NIGHT_FILM)
        }
    return found


# ---- The city


def city_by_day(game):
    night = scenery.city()
    houses = night[len(scenery.sky("magic", (860, 100))) :]
    for dark, light in (
        ("#4c2c94", "#a4c4f0"),
        ("#2c2474", "#4c84d4"),
        ("#3c1c74", "#f09c7c"),
        ("#ffe88a", "#eafaff"),
        ("#5c74c8", "#8cb8ec"),
        ("#4c3c7c", "#8c9cc0"),
        ("#1c1440", "#4c5c88"),
    ):
        houses = houses.replace(dark, light)
    return scenery.sky("day", (860, 100)) + scenery.clouds() + houses


def burst(words, size=(260, 170), colors=("#fff6a0", "#ffc21e", "#f0601a")):
    """As in a comic."""
    x, y = size[0] / 2, size[1] / 2
    points = " L".join(
        f"{on_circle(x, y, ((x - 8) * r, (y - 8) * r), a, 0)}"
        for i in range(24)
        for a, r in [(math.tau * i / 24, 0.74 if i % 2 else 1 - i % 3 * 0.06)]
    )
    return gradients(bang=colors) + symbol(
        shape(f"M{points} Z", "url(#red)", INK, 5)
        + f'<g transform="translate({x} {y}) scale(0.84) translate({-x} {-y})">'
        + shape(f"M{points} Z", "url(#bang)", INK, 3)
        + "</g>"
        + f'<g transform="rotate(-8 {x} {y})">'
        + text(x, y + 17, 50, words, "#fff", INK, 12)
        + "</g>"
    )


CAPTION = layout(
    "A bang beside large wins.",
    sprite(
        f"{ZONE}/bang.png",
        (280, 190),
        scale=0,
        during={
            "Logo Left Appear": {"scale": [(0, 0), (0.35, 1.1, "backOut 3")], "rotation": [(0, -60), (0.35, 0)]},
            "Logo Left Disappear": {"scale": [(0, 1.1), (0.25, 0, "backIn 2")]},
        },
    ),
    timelines=[timeline("Logo Left Appear", 0.4), timeline("Logo Left Disappear", 0.3)],
)
COUNTER = dict(font="Fonts/LeagueSpartan-ExtraBold.otf", stroke=3)
DISPLAY = layout(
    "How many free spins are left.",
    plate((380, 32), (568, 114)),
    label("FREE SPINS", 20, (500, 114), "#ffec96"),
    label(None, 22, (706, 114), "#ff7878", tag=2),
    label("", 20, (0, 0), tag=3, visible=False),
    label(
        "",
        24,
        (610, 114),
        tag=11,
        **COUNTER,
        during={
            "Respins Left Message": {"position": [(0, 610, 114), (0.35, 610, 134)], "opacity": [(0, 255), (0.35, 0)]}
        },
    ),
    label(
        "",
        24,
        (610, 114),
        tag=12,
        **COUNTER,
        during={
            "Respins Left Message": {"position": [(0, 610, 94), (0.35, 610, 114)], "opacity": [(0, 0), (0.35, 255)]}
        },
    ),
    timelines=[timeline("Respins Left Message", 0.4)],
)
PRAISE = ("Super!", "Heroic!", "Mighty!", "Amazing!", "Unbeatable!")

MACHINE = Machine(
    draws_lines=True,
    display=include(f"{ZONE}_display.ccbi"),
    behind=[
        label("", 84, (568, 300), font="Fonts/LobsterTwo-BoldItalic.otf", stroke=6, tag=21),
    ],
    front=[include(f"{ZONE}_caption.ccbi", tag=30), include(f"{ZONE}_message.ccbi", tag=31)],
)
MOVING = {
    f"RudevOvUdaz{name}Scatter": {"FramePathFormat": f"{ZONE}/moving/{name}_%02d.png", "FramesCount": FRAMES}
    for name in ("Icon6", "Icon7", "Icon8", "Icon9", "WildCard1", "WildCard2", "WildCard3")
}

GAME = HeroGame(
    "RudevOvUdaz",
    "Hero Patrol",
    ("#ffe27a", "#2a6ce0", "#0c1450"),
    [robot, space.ufo, travel.motorbike, treasures.aquamarine, treasures.mask],
    wild=people.hero,
    scatter=emblems.starlight,
    icon=people.heroine,
    scene=city_by_day,
    free_scene=scenery.city,
    machine=MACHINE,
    pictures=PICTURES | {f"{ZONE}/bang.png": (260, 170, lambda: burst("KAPOW!"))},
    animations=MOVING,
    files={
        "caption.ccbi": CAPTION,
        "message.ccbi": MORE_ROUNDS,
        "display.ccbi": DISPLAY,
    },
    texts={f"{ZONE}_praise_{i}": words for i, words in enumerate(PRAISE)}
    | {f"{ZONE}_more_free_spins": "%d more free spins!"},
    settings={
        "SlotMachine": {"WildEpandingAnimations": {"ReplaceWildIconsPhaseTime": 1.3}},
        "Game": {
            "RoundPreCompletionActions": ["TurnToWild"],
            "TagPaths": {"MotivationLabel": "21"},
            "InfoLayer": {"TagPaths": {"GameCaptionNode": "30", "FreeSpinLabelNode": "11", "FreeSpinLabelNode2": "12"}},
            "MotivationLabelsConfiguration": [
                [color, "0c0c34"] for color in ("ffe27a", "7ae0ff", "ff9ae8", "b8f47a", "ffffff")
            ],
            "MotivationLabelsDescription": {"MotivationLabelsLocaliztionKeyFormat": f"{ZONE}_praise_%u"},
            "Popup": {
                "Messages": {"MessageScatterInScatterCCB": "31", "MessageSpinsLabel": "1"},
                "ScatterInScatterTimelineName": "Message",
                "ScatterInScatter": {"FreeRoundsCountLabelLocalizationKey": f"{ZONE}_more_free_spins"},
            },
            "SlotMachine": {
                "IconNames": [
                    f"RudevOvUdaz{name}"
                    for name in [f"Icon{i}" for i in range(1, 10)] + ["WildCard1", "WildCard2", "WildCard3", "Scatter"]
                ],
                "ScatterIconAnimationData": f"{ZONE}/moving/Scatter_%02d.png",
                "ScatterAnimationFrames": FRAMES,
                "ScatterAnimationRefreshRate": 10,
                "WildEpandingAnimations": {
                    "WildEpandingStaticIcon": [f"RudevOvUdazWildCard{i}" for i in (1, 2, 3)],
                    "WildEpandingAnimationsRay": [
                        f"frames:40, frameRate:12 @ size:(420*110) @{ZONE}/ray{i}/%02d.png" for i in (1, 2, 3)
                    ],
                    "WildEpandingAnimationsCurcle": [
                        f"frames:8, frameRate:14 @ size:(300*300) @{ZONE}/wave{i}/%02d.png" for i in (1, 2, 3)
                    ],
                },
            },
            "Audio": {
                "sound for expanding wild": "SB_electric.wav",
                "sound for wild card win": "slots_scatter.wav",
                "voice for motivation label": f"{ZONE}_praise_%d.wav",
            },
        },
    },
    sounds={f"{ZONE}_praise_{i}.wav": "Gift_Level_Up.wav" for i in range(5)},
    server={
        "BothWays": True,
        "Symbols": (
            {"WildCard": None}
            | {f"WildCard{i}": {"Weight": 0.07, "Needed": 5, "IsWild": True} for i in (1, 2, 3)}
            | {
                f"Icon{i}": {"Pays": [0, 0, *pays]}
                for i, pays in enumerate(
                    (
                        (4, 14, 44),
                        (4, 14, 44),
                        (7, 17, 55),
                        (7, 17, 55),
                        (11, 28, 83),
                        (14, 44, 140),
                        (17, 55, 220),
                        (22, 83, 440),
                        (33, 140, 830),
                    ),
                    1,
                )
            }
        ),
        "Features": {
            "TurnToWild": {
                "Kind": "ChangingCells",
                "Trigger": ["WildCard1", "WildCard2", "WildCard3"],
                "Count": [1, 2],
                "Into": "Trigger",
                "OriginKey": "FeatureOrigination",
                "Stays": 2,
            }
        },
    },
    lobby={"ZoneData": {"MotivationalMultiplier": 8}},
    rules=(
        (
            "WildCard1",
            (
                "Heroes stand for every symbol but the free spins, and lines pay from both sides. A hero who lands"
                " shoots at other symbols: they become heroes, too, and all of them stay for two more spins."
            ),
        ),
        ("Scatter", "Three of them anywhere bring eight free spins by night, and all wins are doubled."),
    ),
)
NIGHT = night_pictures(GAME)
GAME.pictures |= NIGHT
GAME.settings["Game"]["SlotMachine"]["IconScatterAnimationAssociation"] = Replaced(
    {
        f"RudevOvUdaz{name}": {"FramePathFormat": f"{ZONE}/night/{name}/%02d.png", "FramesCount": len(NIGHT_FILM)}
        for name in GAME.symbols()
    }
)
