"""Summer Medals."""
import math

from draw import at, rounded, shape, star, text
from game_files import Machine, Replaced, make_lines, option
from layouts import (
    CREAM,
    GOLD,
    MIDDLE,
    Layout,
    Node,
    appear,
    button,
    include,
    label,
    layout,
    menu,
    node,
    page,
    plate,
    plate_button,
    sprite,
    timeline,
    title,
)
from motifs import around, circle, curve, scenery, sports, treasures
from sheets import gradients
from slot_kit import Game

ZONE = "dezidiravuveduruv"
COLORS = "#c8f4ff", "#1c8ce0", "#0a2c6b"
INK = "#0c1c4a"

# ---- Thirteen reels of one cell each: the first one alone, then always an upper, a lower and a middle one

REEL, GAP, BOX = (128, 128), 8, (150, 130, 640, 400)
COLUMNS = 0, 1, 1, 2, 3, 3, 4, 5, 5, 6, 7, 7, 8
ROWS = 0, 1, -1, 0, 1, -1, 0, 1, -1, 0, 1, -1, 0
PLACES = [
    ((column + 1) * REEL[0] / 2, BOX[3] / 2 - row * (REEL[1] + GAP)) for column, row in zip(COLUMNS, ROWS)
]  # from the top
LINES = [[0] + [3 * group + (1, 3, 2)[row] for group, row in enumerate(rows)] for rows in make_lines(4, 3, 25)]
GROUPS = [-1, -1, 1, 1, -1, 4, 4, -1, 7, 7, -1, 10, 10]  # they stop together


def panel():
    """A plate with round windows and a golden ring around each."""
    width, height = BOX[2] + 56, BOX[3] + 52
    holes = "".join(f"M{x + 28 - 58:.0f},{y + 26:.0f} a58,58 0 1 0 116,0 a58,58 0 1 0 -116,0 Z " for x, y in PLACES)
    outer = (
        f"M40,3 H{width - 40} Q{width - 3},3 {width - 3},40"
        f" V{height - 40} Q{width - 3},{height - 3} {width - 40},{height - 3} H40 Q3,{height - 3} 3,{height - 40} V40"
        " Q3,3 40,3 Z "
    )
    corners = "".join(
        f'<path d="{star(x, y, 22, 9)}" fill="url(#gold)" stroke="{INK}" stroke-width="3"/>'
        for x in (58, width - 58)
        for y in (56, height - 56)
    )
    return (
        gradients(plate=("#e8fbff", "#5cc0f0", "#1c64b8"))
        + f'<path fill-rule="evenodd" d="{outer}{holes}" fill="url(#plate)" stroke="{INK}" stroke-width="5"/>'
        f'<path d="{outer}" fill="none" stroke="url(#gold)" stroke-width="5"/>'
        + "".join(
            circle(x + 28, y + 26, 60, "none", INK, 11) + circle(x + 28, y + 26, 60, "none", "url(#gold)", 7)
            for x, y in PLACES
        )
        + corners
    )


def water():
    """Behind the symbols."""
    return (
        gradients(deep=("#0c3c84", "#08245c", "#04143c"))
        + f'<rect width="{BOX[2]}" height="{BOX[3]}" fill="url(#deep)"/>'
        + "".join(
            circle(x, y, 56, "#1c64b0", opacity=0.5) + circle(x, y, 36, "#3c94d8", opacity=0.3) for x, y in PLACES
        )
    )


def frame(step):
    """Around a winning window: lamps that take turns."""
    lamps = "".join(
        circle(x, y, 6, f"url(#bulb{'On' if (i + step) % 2 else 'Off'})", "#7c4413", 1.6)
        for i, (x, y) in enumerate(around(64, 64, 58, 16))
    )
    return circle(64, 64, 58, "none", "#fff6a8", 9, 0.7) + lamps


class Games(Game):
    """Without letters."""

    def symbols(self):
        signs = {name: draw for name, draw in super().symbols().items() if not name.startswith("Icon")}
        return (
            {f"Icon{place + 1}": draw for place, draw in enumerate(self.own[::-1])}
            | signs
            | {"Ring": sports.golden_ring}
        )

    def moving(self):
        return [f"Icon{place}" for place in range(1, 11)] + ["WildCard", "Scatter", "Bonus"]


# ---- The stadium


def stadium(game):
    crowd = "".join(
        circle(
            i * 29 % 1140,
            236 + i * 53 % 150,
            6.4,
            ("#ffd84a", "#ff6a7a", "#ffffff", "#7ad8ff", "#a8f07a")[i % 5],
            opacity=0.85,
        )
        for i in range(420)
    )
    flags = "".join(
        curve(f"M{x},214 V150", "#5c3410", 5)
        + shape(
            f"M{x},150 Q{x + 18},142 {x + 36},152 T{x + 66},150 V182 Q{x + 50},190 {x + 32},182 T{x},184 Z",
            color,
            INK,
            3,
        )
        for x, color in zip(range(20, 1120, 92), ("#f0303c", "#ffb81c", "#2ac05c", "#2a8af0", "#b04ae8") * 3)
    )
    lanes = "".join(
        f'<path d="M{568 + (i - 6) * 130},640 L{568 + (i - 6) * 60},470" stroke="#fff" stroke-width="5" opacity="0.9"/>'
        for i in range(13)
    )
    return (
        scenery.sky("day", (560, 90))
        + scenery.clouds()
        + gradients(
            stand=("#c8d4ec", "#7c90bc", "#44588c"),
            track=("#f08a5a", "#c8502c", "#8c2c14"),
            turf=("#8ce06a", "#3ca03c"),
        )
        + flags
        + '<path d="M0,214 Q568,180 1136,214 V410 H0 Z" fill="url(#stand)"/>'
        + crowd
        + (
            '<rect y="404" width="1136" height="70" fill="url(#turf)"/><path d="M0,470 H1136 V640 H0 Z"'
            ' fill="url(#track)"/>'
        )
        + lanes
        + at(70, 420, 0.95, sports.flame())
        + at(1066, 420, 0.95, sports.flame())
        + at(66, 540, 0.7, sports.running_shoe())
        + at(1076, 540, 0.7, sports.football())
    )


# ---- The medals that are collected: a pyramid

SLOTS = [(95, 262), (66, 186), (124, 186), (37, 110), (95, 110), (153, 110)]
METALS = [0, 1, 1, 2, 2, 2]
MEDALS = sports.medal, sports.silver_medal, sports.bronze_medal
SLOT = layout(
    "A place for a medal.",
    Node(
        "ColoredNode",
        *(sprite(f"{ZONE}/medal_{metal}.png", at=(32, 32), visible=False, tag=metal) for metal in range(3)),
        opacity=0,
        cascadeOpacity=True,
        during={
            "appear": {"opacity": [(0, 0), (0.2, 255)], "scale": [(0, 1), (0.2, 1.15), (0.35, 1)]},
            "hide": {"opacity": [(0, 0), (0.1, 0)]},
            "shine": {"opacity": [(0, 255), (0.4, 255)]},
            "shine long": {"opacity": [(0, 255), (1.4, 255)]},
        },
    ),
    sprite(
        f"{ZONE}/shine.png",
        at=(32, 32),
        opacity=0,
        during={
            "shine": {"opacity": [(0, 0), (0.2, 255), (0.4, 0)]},
            "shine long": {"opacity": [(0, 0), (0.5, 255), (1, 200), (1.4, 0)], "rotation": [(0, 0), (1.4, 90)]},
        },
    ),
    size=(64, 64),
    timelines=[timeline("appear", 0.35), timeline("hide", 0.1), timeline("shine", 0.4), timeline("shine long", 1.4)],
)
MEDAL_PANEL = Layout(
    "The medals that the player has collected.",
    Node(
        "ColoredNode",
        Node(
            "ColoredNode",
            sprite(f"{ZONE}/medals.png", at=(95, 200)),
            Node("ColoredNode", *(include(f"{ZONE}_slot.ccbi", at=(x - 32, y - 32)) for x, y in SLOTS), name="medals"),
            node(at=(95, 180), name="particles"),
            size=(190, 400),
            during={"full": {"rotation": [(0, 0), (0.7, 0), (0.85, -5), (1, 5), (1.15, 0)]}},
            name="board",
        ),
        size=(190, 400),
    ),
    [timeline("full", 1.2)],
)


def medal_board():
    """190 × 400."""
    places = "".join(
        circle(x, 400 - y, 27, "#08245c", "#ffd84a", 3)
        + circle(x, 400 - y, 21, ("#8c7424", "#5c6c88", "#74441c")[metal], opacity=0.5)
        for (x, y), metal in zip(SLOTS, METALS)
    )
    return (
        gradients(board=("#3ca4ec", "#1458a8", "#0a2c6b"))
        + rounded(4, 4, 182, 392, 24, "url(#board)", INK, 5)
        + rounded(4, 4, 182, 392, 24, "none", "url(#gold)", 4)
        + text(95, 44, 29, "MEDALS", "url(#gold)", "#06163c", 6)
        + text(95, 76, 17, "Fill all places!", "#fff", "#06163c", 3)
        + places
        + text(95, 374, 16, "A line, a medal", "#c8f4ff", "#06163c", 3)
    )


COINS = """<?xml version="1.0" encoding="UTF-8"?>
<plist version="1.0">
<dict>
	<key>mostParticles</key><string>60</string>
	<key>emissionRate</key><string>40</string>
	<key>life</key><string>1.2 0.4</string>
	<key>spread</key><string>30 30</string>
	<key>angle</key><string>90 180</string>
	<key>belonging</key><string>grouped</string>
	<key>startColor</key><string>255 255 255 255 0 0 0 0</string>
	<key>endColor</key><string>255 255 255 0 0 0 0 0</string>
	<key>startSize</key><string>26 8</string>
	<key>endSize</key><string>18 4</string>
	<key>startSpin</key><string>0 180</string>
	<key>endSpin</key><string>360 180</string>
	<key>speed</key><string>220 80</string>
	<key>frame</key><string>dezidiravuveduruv/coin.png</string>
</dict>
</plist>
"""

# ---- The bonus game: five swimmers, and the player backs one of them

LANES = [228 + 170 * i for i in range(5)]


def pool():
    """From above; the finish is at its far end. The layout shows it larger, so that wide screens have no gaps."""
    ropes = "".join(
        curve(f"M{x},-60 V500", "#fff", 9) + "".join(curve(f"M{x},{y} v14", "#f0303c", 9) for y in range(-50, 500, 34))
        for x in range(-27, 1190, 170)
    )
    floor = "".join(rounded(x - 9, 110, 18, 380, 3, "#0c5cb0") for x in (LANES[0] - 170, *LANES, LANES[-1] + 170))
    tiles = "".join(
        rounded(x * 22, y, 20, 14, 1, "#e8f8ff" if (x + y // 16) % 2 else "#a8d8f0")
        for x in range(-8, 62)
        for y in (500, 516, 532)
    )
    square = 1016 / 42
    line = "".join(
        f'<rect x="{i * square - 150:.1f}" y="{y}" width="{square:.1f}" height="10" fill="{color}"/>'
        for i in range(60)
        for y, color in ((148 + i % 2 * 10, "#14182c"), (158 - i % 2 * 10, "#fff"))
    )
    blocks = "".join(
        rounded(x - 42, 546, 84, 84, 8, "#f4f8ff", INK, 4) + text(x, 604, 46, str(i + 1), sports.CAPS[i], INK, 4)
        for i, x in enumerate(LANES)
    )
    waves = "".join(
        curve(f"M{i * 137 % 1290 - 90},{190 + i * i * 37 % 290} q14,-9 28,0 t28,0", "#fff", 3, 0.5) for i in range(56)
    )
    return (
        gradients(basin=("#5cd4f8", "#1c9ce4", "#1474c8"), floor=("#e8f0fa", "#b4c4dc"))
        + '<rect width="1136" height="640" fill="url(#floor)"/><g transform="translate(113.6 64) scale(0.8)">'
        '<rect x="-150" y="-90" width="1436" height="592" fill="url(#basin)"/>'
        + floor
        + waves
        + ropes
        + line
        + tiles
        + blocks
        + "</g>"
    )


def swimming(number, step):
    """From above, on his way up; 100 × 130."""
    reach = 26 * math.cos(math.pi * step)
    color = sports.CAPS[number - 1]
    arms = (
        curve(f"M34,62 Q14,{50 - reach:.0f} 20,{24 - reach * 0.8:.0f}", "#5c2a10", 15)
        + curve(f"M66,62 Q86,{50 + reach:.0f} 80,{24 + reach * 0.8:.0f}", "#5c2a10", 15)
        + curve(f"M34,62 Q14,{50 - reach:.0f} 20,{24 - reach * 0.8:.0f}", "#f4bc90", 9)
        + curve(f"M66,62 Q86,{50 + reach:.0f} 80,{24 + reach * 0.8:.0f}", "#f4bc90", 9)
    )
    legs = curve(f"M42,96 L{40 - reach * 0.2:.0f},124 M58,96 L{60 - reach * 0.2:.0f},124", "#5c2a10", 14) + curve(
        f"M42,96 L{40 - reach * 0.2:.0f},124 M58,96 L{60 - reach * 0.2:.0f},124", "#f4bc90", 8
    )
    foam = "".join(
        circle(50 + 26 * math.cos(i * 2.4), 122 + 9 * math.sin(i * 1.7 + step), 6, "#fff", opacity=0.85)
        for i in range(7)
    )
    return (
        gradients(skin=("#ffe8d0", "#f4bc90"))
        + legs
        + shape("M30,60 Q50,50 70,60 L64,100 Q50,108 36,100 Z", "url(#skin)", "#5c2a10", 4)
        + shape("M36,88 H64 L63,102 Q50,108 37,102 Z", color, INK, 3)
        + arms
        + circle(50, 40, 18, color, INK, 4)
        + text(50, 48, 22, str(number), "#fff", INK, 3.4)
        + foam
    )


def lane(number):
    """A swimmer: he waits, swims and arrives."""
    marks = [
        page(
            sprite(f"{ZONE}/place_{place}.png", at=(50, 158)),
            size=(100, 200),
            anchor=(0.5, 0.5),
            position=(50, 100),
            ignoreAnchor=False,
            scale=0,
            during={f"place {place}": appear(0.4)},
        )
        for place in range(1, 6)
    ]
    frames = {"frame": [(i * 0.12, f"{ZONE}/swim_{number}_{step}.png") for i, step in enumerate((0, 1, 2, 1))]}
    return layout(
        f"Swimmer {number}.",
        sprite(
            f"{ZONE}/arrow.png",
            at=(50, 150),
            opacity=0,
            during={
                "swim chosen": {
                    "opacity": [(0, 255), (0.48, 255)],
                    "position": [(0, 50, 152), (0.24, 50, 162, "sineInOut"), (0.48, 50, 152, "sineInOut")],
                }
            },
        ),
        sprite(f"{ZONE}/swim_{number}_0.png", at=(50, 65), during={"swim": frames, "swim chosen": frames}),
        *marks,
        size=(100, 200),
        timelines=[timeline("swim", 0.48, next="swim"), timeline("swim chosen", 0.48, next="swim chosen")]
        + [timeline(f"place {place}", 0.5) for place in range(1, 6)],
    )


def row(number):
    """Of the table of results."""
    return Node(
        "ColoredNode",
        plate((520, 58), (260, 30)),
        sprite(f"{ZONE}/swimmer_{number}.png", at=(90, 31), scale=0.42),
        label(f"dezidiravuveduruv_swimmer_{number}", 24, (150, 30), anchor=(0, 0.5)),
        size=(520, 60),
        position=(336, 470 - 74 * number),
        cascadeOpacity=True,
    )


LAYERS = {
    "BackgroundLayer": [sprite(f"{ZONE}_pool.png", at=MIDDLE, scale=1.25)],
    "GameLayer": [
        node(*(include(f"{ZONE}_swimmer_{i + 1}.ccbi", at=(x - 50, 40)) for i, x in enumerate(LANES)), name="swimmers"),
        node(at=(0, 350), name="finish"),
    ],
    "SelectSwimmerLayer": [
        plate((840, 330), (568, 320)),
        title("dezidiravuveduruv_choose", (568, 440), size=48),
        menu(*(button(f"{ZONE}/swimmer_{i + 1}", at=(248 + 160 * i, 300), states=()) for i in range(5)), name="menu"),
    ],
    "ResultCompetitionNode": [
        plate((700, 480), (568, 310)),
        title("dezidiravuveduruv_results", (568, 500), size=40),
        node(*(sprite(f"{ZONE}/place_{i}.png", at=(286, 500 - 74 * i), scale=0.8) for i in range(1, 6)), name="signs"),
        node(*map(row, range(1, 6)), name="rows"),
    ],
    "WelcomeLayer": [
        plate((740, 420), MIDDLE),
        title("dezidiravuveduruv_race", (568, 470), size=54),
        label("dezidiravuveduruv_rules", 24, (568, 395), width=620),
        node(
            *(
                page(
                    sprite(f"{ZONE}/place_{i + 1}.png", at=(50, 70), scale=0.8),
                    size=(100, 110),
                    position=(248 + 135 * i, 232),
                )
                for i in range(5)
            ),
            name="signs",
        ),
        node(*(label("x%.0f", 30, (298 + 135 * i, 252), GOLD) for i in range(5)), name="values"),
        menu(plate_button("START", (568, 178), name="start")),
    ],
    "CongratulationsLayer": [
        sprite("rays.png", (568, 340), scale=2, opacity=120),
        plate((660, 330), MIDDLE),
        title("BONUS WIN", (568, 430)),
        label("0", 76, (568, 335), CREAM, stroke=4, name="win"),
        menu(plate_button("BACK TO THE REELS", (568, 215), name="back")),
    ],
}
LAYERS = {name: Node("Layer", *nodes, size=(1136, 640), name=name) for name, nodes in LAYERS.items()}
BONUS = layout("The pool.", *LAYERS.values())
PATHS = {name: BONUS.root.path(name) for name in LAYERS} | {
    "StartButton": LAYERS["WelcomeLayer"].path("start"),
    "WelcomeValues": LAYERS["WelcomeLayer"].path("values"),
    "SwimmerMenu": LAYERS["SelectSwimmerLayer"].path("menu"),
    "SwimmerCCB": LAYERS["GameLayer"].path("swimmers"),
    "FinishNode": LAYERS["GameLayer"].path("finish"),
    "ResultRows": LAYERS["ResultCompetitionNode"].path("rows"),
    "BackButton": LAYERS["CongratulationsLayer"].path("back"),
    "SummaryWinLabel": LAYERS["CongratulationsLayer"].path("win"),
}
STEPS = [
    {
        "Decision": "Result",
        "Options": [
            option(number, "Multiplier", value, weight, name=f"Place{6 - number}")
            for number, (value, weight) in enumerate(((20, 5), (40, 5), (80, 4), (150, 3), (300, 2)), 1)
        ],
    }
]


def place(number):
    """Of the best ones a medal."""
    if number < 4:
        return at(42, 42, 0.64, sports.medal(("gold", "silver", "bronze")[number - 1], number))
    return circle(42, 46, 30, "#1c64b8", INK, 4) + text(42, 60, 38, str(number), "#fff", INK, 5)


# ---- The game

FRONT = page(include(f"{ZONE}_medals.ccbi", at=(901, 330), anchor=(0.5, 0.5), name="panel"), tag=2950)
PANEL = f"2950,{FRONT.path('panel')}"
SIGNS = {
    "Icon10": "Football",
    "Icon9": "Gymnastics",
    "Icon8": "WeightLifting",
    "Icon7": "Athletics",
    "Icon6": "Tennis",
    "Icon5": "Cycling",
    "Icon4": "Sailing",
    "Icon3": "Gold Medal",
    "Icon2": "Silver Medal",
    "Icon1": "Bronze Medal",
}
PAYS = {
    "Icon10": (1.5, [0, 0, 60, 300, 1600]),
    "Icon9": (3, [0, 0, 40, 150, 900]),
    "Icon8": (4, [0, 0, 30, 100, 400]),
    "Icon7": (6, [0, 0, 25, 80, 250]),
    "Icon6": (8, [0, 0, 20, 50, 150]),
    "Icon5": (9, [0, 0, 12, 30, 100]),
    "Icon4": (9, [0, 0, 12, 30, 100]),
    "Icon3": (6, [0, 0, 15, 40, 120]),
    "Icon2": (8, [0, 0, 10, 25, 80]),
    "Icon1": (10, [0, 0, 8, 25, 80]),
}
SOUNDS = (
    "high_SOCCER",
    "high_GYMNASTICS_RHYTHMIC",
    "high_WEIGHTLIFTING",
    "med_ATHLETICS",
    "med_TENNIS",
    "med_CYCLING",
    "med_SAILING",
    "low_GOLD_MEDAL",
    "low_SILVER_MEDAL",
    "low_BRONZE_MEDAL",
)
GAME = Games(
    "RuvOdodezed",
    "Summer Medals",
    COLORS,
    [
        sports.football,
        sports.ribbon,
        sports.barbell,
        sports.running_shoe,
        sports.racket,
        sports.bicycle,
        sports.sailing_boat,
        sports.medal,
        sports.silver_medal,
        sports.bronze_medal,
    ],
    wild=treasures.trophy,
    scatter=sports.flame,
    bonus=sports.swimmer,
    scene=stadium,
    icon=sports.medal,
    backgrounds={"pool": pool},
    room={"tablet": (920, 640)},
    machine=Machine(13, 1, lines=LINES, box=BOX, board=(5, 3), icon_size=(96, 96), draws_lines=True, front=[FRONT]),
    pictures={
        f"{ZONE}/machine.png": (BOX[2] + 56, BOX[3] + 52, panel),
        f"{ZONE}/reels.png": (*BOX[2:], water),
        f"{ZONE}/reels_free.png": f"{ZONE}/reels.png",
        f"{ZONE}/medals.png": (190, 400, medal_board),
        f"{ZONE}/shine.png": (
            90,
            90,
            lambda: circle(45, 45, 44, "url(#glow)") + shape(star(45, 45, 42, 9, 6), "#fff6c0", "none", 0),
        ),
        f"{ZONE}/coin.png": (30, 30, lambda: circle(15, 15, 13, "url(#gold)", "#7a4303", 3)),
        f"{ZONE}/frame/01.png": (128, 128, lambda: frame(0)),
        f"{ZONE}/frame/02.png": (128, 128, lambda: frame(1)),
        f"{ZONE}/arrow.png": (50, 50, lambda: shape("M14,4 H36 V24 H48 L25,47 L2,24 H14 Z", "url(#gold)", INK, 4)),
    }
    | {
        f"{ZONE}/medal_{metal}.png": (64, 64, lambda draw=draw: at(32, 25, 0.52, draw()))
        for metal, draw in enumerate(MEDALS)
    }
    | {f"{ZONE}/place_{number}.png": (84, 84, lambda number=number: place(number)) for number in range(1, 6)}
    | {
        f"{ZONE}/swimmer_{number}.png": (130, 130, lambda number=number: sports.swimmer(number))
        for number in range(1, 6)
    }
    | {
        f"{ZONE}/swim_{number}_{step}.png": (100, 134, lambda number=number, step=step: swimming(number, step / 2))
        for number in range(1, 6)
        for step in range(3)
    },
    files={
        "medals.ccbi": MEDAL_PANEL,
        "slot.ccbi": SLOT,
        "bonus.ccbi": BONUS,
        "ParticleSystemMedalsPanelCoins.plist": COINS,
    }
    | {f"swimmer_{number}.ccbi": lane(number) for number in range(1, 6)},
    bonus_steps=STEPS,
    settings={
        "Bonus": {
            "InterfaceFileName": Replaced({"Main": f"{ZONE}_bonus.ccbi"}),
            "AtlasDescriptorTags": Replaced({"Main": ["general", ZONE]}),
            "TagPath": PATHS,
            "Animation": {"SwimmerStartSwim": 1, "SwimmDurationValue": 6.5, "CongratsWinIncreaseDuration": 1.5},
            "Sounds": {
                "BackgroundMusicFirst": "Music/bonus_game.ogg",
                "BackgroundMusicSecond": "Music/free_rounds.ogg",
                "SoundPopupWelcome": "Gift_Free_Rounds.wav",
                "SoundPopupWelcomeStartButton": "button_click.wav",
                "SoundChooseSwimmerPopup": "DB_sparkle_animation.wav",
                "SoundSwimmerPick": "slots_scatter.wav",
                "SoundStartRaceButton": "SB_bellring.wav",
                "SoundSwimm": "SB_enter.wav",
                "SoundGoldSwimmerArrives": "MoneyFlare.wav",
                "SoundSilverSwimmerArrive": "slots_win.wav",
                "SoundBronzeSwimmerArrive": "slots_win.wav",
                "Sound4thSwimmerArrive": "DB_reel_stop.wav",
                "Sound5thSwimmerArrive": "DB_reel_stop.wav",
                "SoundPopupSummary": "Gift_Level_Up.wav",
                "SoundCounterWin": "coins.wav",
                "SoundPopupSummaryStartButton": "button_click.wav",
            },
        },
        "Game": {
            "Line coordinates": [[(reel, 0) for reel in line] for line in LINES],
            "RoundPreCompletionActions": ["OlympicRings", "MedalsAccumulate", "MedalsOverflow"],
            "SlotMachine": {
                "IconNames": [f"RuvOdodezed{name}" for name in (*PAYS, "WildCard", "Scatter", "Bonus", "Ring")],
                "ReelSize": REEL,
                "ReelSeparatorSize": (0, GAP),
                "ReelsToFollowForReels": list(map(str, GROUPS)),
                "AnimatedIconSize": (128, 107),
                "LineDrawerFrameName": f"frames:2, frameRate:5 @ size:(128*128) @{ZONE}/frame/%02d.png",
            },
            "CrossRoundAccumulator": {
                "TagPaths": {
                    "CrossRoundAccumulatorCCB": PANEL,
                    "CrossRoundAccumulatorMedalsContainer": MEDAL_PANEL.root.path("medals"),
                    "CrossRoundAccumulatorParticles": MEDAL_PANEL.root.path("particles"),
                },
                "SpriteToCenterAnimation": {"FinalScaleFactor": 2},
                "CrossRoundAccumulatorIconFlyStartSize": (96, 96),
                "FeatureIconNameMedalGold": "RuvOdodezedIcon3",
                "FeatureIconNameMedalSilver": "RuvOdodezedIcon2",
                "FeatureIconNameMedalBronze": "RuvOdodezedIcon1",
                "Animation": {
                    "CrossRoundAccumulatorTimelineName": "full",
                    "CrossRoundAccumulatorMedalAppearTimelineName": "appear",
                    "CrossRoundAccumulatorMedalHideTimelineName": "hide",
                    "CrossRoundAccumulatorMedalShineTimelineName": "shine",
                    "CrossRoundAccumulatorMedalShineLongTimelineName": "shine long",
                },
            },
            "Audio": {
                "sound for start reel": f"{ZONE}_sfx_MainGame_ReelStart.wav",
                "sound for medal collecting": "DB_sparkle_animation.wav",
                "music for multiplier win": "Gift_Level_Up.wav",
                "sound for olympics rings win": "TournamentsWinPopup.wav",
            },
        },
    },
    weights={"WildCard": 4.5},
    server={
        "Reels": 13,
        "Rows": 1,
        "Lines": None,
        "LineCells": LINES,
        "Symbols": {
            name: {"PayRule": SIGNS[name], "Weight": weight, "Pays": pays} for name, (weight, pays) in PAYS.items()
        }
        | {"WildCard": {"Weight": 3, "Needed": 5}, "Ring": {"Weight": 5}},
        "Features": {
            "EpicWin": {"Symbol": "Icon10", "Count": 5},
            "MegaWin": {"Symbol": "Icon9", "Count": 5},
            "BigWin": {"Symbol": "Icon8", "Count": 5},
            "Win": {"Symbol": "Icon7", "Count": 3},
            "IconPattern": {
                "Kind": "Bombs",
                "Symbol": "Ring",
                "Needed": 4,
                "Multipliers": {"2": 50, "3": 30, "5": 15, "10": 4},
                "PayRule": "IconPattern",
            },
            "Collection": {
                "Items": {
                    "Gold Medal": {"Symbol": "Icon3", "Count": 1},
                    "Silver Medal": {"Symbol": "Icon2", "Count": 2},
                    "Bronze Medal": {"Symbol": "Icon1", "Count": 3},
                },
                "By": "Lines",
                "Share": 3,
            },
        },
    },
    texts={
        "dezidiravuveduruv_race": "The Great Race",
        "dezidiravuveduruv_rules": "Back one of five swimmers. The better his place, the more he brings.",
        "dezidiravuveduruv_choose": "Back a swimmer!",
        "dezidiravuveduruv_results": "Results",
    }
    | {
        f"dezidiravuveduruv_swimmer_{number}": name
        for number, name in enumerate(("Ruby", "Goldie", "Olive", "Marina", "Violet"), 1)
    },
    sounds={
        f"{ZONE}_sfx_{name}.wav": sound
        for name, sound in zip(SOUNDS, ("MoneyFlare.wav",) * 3 + ("slots_win.wav",) * 4 + ("coins.wav",) * 3)
    }
    | {f"{ZONE}_sfx_MainGame_ReelStart.wav": "SB_enter.wav"},
    rules=(
        ("WildCard", "Stands for every symbol but the rings and those on their signs."),
        ("Ring", "Four golden rings anywhere win, wherever they are."),
        ("Icon3", "Each line of medals puts one on the board. When all six are there, you get what it has collected."),
        ("Scatter", "Three flames anywhere bring eight free spins, and all wins are doubled."),
        ("Bonus", "Three swimmers anywhere lead to the race. Back the fastest one!"),
    ),
)
