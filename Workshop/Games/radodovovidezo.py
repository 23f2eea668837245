"""Clover Cottage: a leprechaun's door stands in place of the last reel. Behind it waits what the win is multiplied
by."""
import math

from classic_kit import repeated
from draw import at, ball, diamond, rounded, shape, star, symbol, text
from game_files import Machine
from layouts import CREAM, GOLD, MIDDLE, TITLE, Node, fade, include, label, layout, node, plate, sprite, timeline, title
from motifs import around, circle, curve, ellipse, people, scaled, treasures
from motifs.scenery import bush, clouds, grass, hills, house, sky, tree
from sheets import gradients
from slot_kit import LINE_COLORS, Game, blurred, called, columns, darker, machine, medal, pay_rules, win_line

ZONE = "radodovovidezo"
COLORS = "#b8f07a", "#2c9c4c", "#0c4028"
LEFT, BOTTOM, CELL, HEIGHT = 268, 130, 150, 400  # the door fills the last of four columns
MULTIPLIERS = 1, 2, 3, 10


# ---- What brings luck, each in a box of 130 × 130


def hat():
    edge = "#062c10"
    return gradients(felt=("#a8f07a", "#2c9c3c", "#0c4c20")) + symbol(
        shape("M28,92 Q20,46 30,14 Q65,2 100,14 Q110,46 102,92 Z", "url(#felt)", edge, 4.4)
        + shape("M25,70 Q65,84 105,70 L104,92 Q65,106 26,92 Z", "#14141c", edge, 3)
        + rounded(48, 72, 34, 28, 4, "url(#gold)", "#6b3300", 4)
        + rounded(57, 80, 16, 12, 2, "#14141c", "#6b3300", 2)
        + shape(
            "M4,96 Q14,86 26,90 Q65,106 104,90 Q116,86 126,96 Q122,120 65,122 Q8,120 4,96 Z", "url(#felt)", edge, 4.4
        )
        + curve("M40,24 Q36,40 38,58", "#fff", 7, 0.45)
    )


def rainbow():
    bow = "".join(
        f'<path d="M{8 + i * 8},96 A{57 - i * 8},{62 - i * 8} 0 0 1 {122 - i * 8},96" fill="none" stroke="{color}"'
        ' stroke-width="8.6"/>'
        for i, color in enumerate(("#f0283c", "#ff9a1c", "#ffe02c", "#3cc83c", "#2c9cf0"))
    )
    puff = "M-26,14 Q-34,-2 -18,-8 Q-12,-24 4,-16 Q20,-22 22,-6 Q36,2 26,14 Z"
    return symbol(
        bow
        + "".join(
            f'<path d="{puff}" transform="translate({x} 96)" fill="#fff" stroke="#7c9cc8" stroke-width="3.4"/>'
            for x in (28, 102)
        )
    )


def box(opened=0.0):
    """With a question mark, and a lid that flies off."""
    edge = "#3a0c5c"
    lid = rounded(10, 22, 110, 26, 6, "url(#lid)", edge, 4) + rounded(56, 22, 18, 26, 2, "url(#gold)", "#6b3300", 2.6)
    bow = shape("M65,22 Q34,-6 36,14 Q40,26 65,22 Q90,26 94,14 Q96,-6 65,22 Z", "url(#gold)", "#6b3300", 3)
    return gradients(side=("#e0a8ff", "#9c3ce0", "#4c0c8c"), lid=("#f0d0ff", "#b85cf0", "#6a1cac")) + symbol(
        shape("M16,46 H114 L108,120 H22 Z", "url(#side)", edge, 4.4)
        + text(65, 104, 58, "?", "url(#gold)", edge, 8)
        + f'<g transform="translate({-20 * opened:.1f} {-46 * opened:.1f}) rotate({-50 * opened:.1f} 65 35)">{lid}'
        f"{bow}</g>"
    )


def bursting(part):
    """It opens in a cloud of stars, and is gone at 1."""
    stars = (
        "".join(
            f'<path d="{star(x, y, 13 * (1.1 - part), 5 * (1.1 - part))}"'
            f" fill=\"{('#ffe27a', '#fff', '#c8f58a')[i % 3]}\"/>"
            for i, (x, y) in enumerate(around(65, 65, (12 + 50 * part, 12 + 46 * part), 12, part))
        )
        if part > 0.2
        else ""
    )
    return (
        f'<circle cx="65" cy="65" r="{62 * math.sin(math.pi * part):.0f}" fill="url(#glow)"/>'
        f'<g opacity="{max(0, min(1, 2 - 2.4 * part)):.2f}">{at(65, 67, 0.95 + 0.1 * part, box(part))}</g>'
    ) + stars


def folding(part):
    return (
        f'<circle cx="65" cy="65" r="{60 * (1 - part):.0f}" fill="url(#glow)"/><g opacity="{min(1, 0.3 + part):.2f}">'
        f"{at(65, 65, 0.3 + 0.7 * part, box(1 - part))}</g>"
    )


# ---- The door


def leaf_of_door():
    """142 × 392; its hinges are on the left."""
    boards = "".join(
        f'<path d="M{x},4 V388" stroke="#062c10" stroke-width="3.4" opacity="0.6"/>' for x in (30, 58, 86, 114)
    )
    straps = "".join(
        shape(f"M2,{y - 10} H92 Q108,{y - 10} 112,{y} Q108,{y + 10} 92,{y + 10} H2 Z", "url(#iron)", "#05060f", 3)
        + circle(16, y, 4, "#e4e8f4")
        + circle(56, y, 4, "#e4e8f4")
        for y in (52, 344)
    )
    return (
        gradients(wood=("#7cd46a", "#2c9444", "#0f5c30"), iron=("#8a90b0", "#3c4264", "#181c34"))
        + rounded(2, 2, 138, 388, 5, "url(#wood)", "#062c10", 4)
        + boards
        + straps
        + circle(71, 124, 42, "#5c3414", "#2a1404", 4)
        + circle(71, 124, 33, "#ffe9a0", "#2a1404", 3)
        + at(71, 124, 0.46, treasures.clover())
        + ball(122, 218, 9, "yellowBall", "#6b3300")
    )


def room():
    """Behind the door: a fire burns."""
    shelf = "".join(
        rounded(
            18 + i * 17,
            76 - i % 3 * 7,
            13,
            32 + i % 3 * 7,
            2,
            ("#c8343c", "#2c7cc8", "#e8a42c", "#7c3cac")[i % 4],
            "#2a1404",
            2,
        )
        for i in range(7)
    )
    fire = "".join(
        f'<path d="M{75 - w},330 Q{75 - w},{330 - h * 0.5:.0f} 75,{330 - h} Q{75 + w},{330 - h * 0.5:.0f} {75 + w},330'
        f' Z" fill="{color}"/>'
        for w, h, color in ((30, 84, "#e8440c"), (21, 60, "#ff9a1e"), (11, 34, "#fff3b0"))
    )
    return (
        gradients(wall=("#5c3414", "#a8602c", "#6b3414"))
        + f'<rect width="150" height="{HEIGHT}" fill="url(#wall)"/><circle cx="75" cy="300" r="150" fill="url(#glow)"'
        ' opacity="0.7"/>'
        + rounded(10, 108, 130, 9, 2, "#3a1c08", "#2a1404", 2)
        + shelf
        + shape("M20,336 V236 Q75,204 130,236 V336 H108 V254 Q75,234 42,254 V336 Z", "#8c8494", "#2a2030", 4)
        + '<path d="M42,334 V256 Q75,236 108,256 V334 Z" fill="#1c0c08"/>'
        + fire
        + rounded(8, 332, 134, 14, 3, "#5c3414", "#2a1404", 3)
        + '<rect y="346" width="150" height="60" fill="#3a1c08"/>'
    )


def strips(free):
    strip = [darker(COLORS[1 if free else 2], part) for part in (0.35, 0.75, 1, 0.75, 0.35)]
    lines = " ".join(f"M{x * CELL + 12},{y} h126" for x in range(3) for y in (133, 267))
    return (
        gradients(strip=strip)
        + "".join(f'<rect x="{x * CELL}" width="{CELL}" height="{HEIGHT}" fill="url(#strip)"/>' for x in range(3))
        + f'<path d="{lines}" stroke="#fff" stroke-width="2" opacity="0.2"/>'
        + f'<g transform="translate({3 * CELL} 0)">{room()}</g>'
    )


def arrow(*colors):
    return gradients(**{f"go{colors[1][1:]}": colors}) + symbol(
        shape("M6,24 H38 V6 L76,36 L38,66 V48 H6 Z", f"url(#go{colors[1][1:]})", "#1c1c28", 4)
        + curve("M14,30 H42", "#fff", 4, 0.6)
    )


def question():
    return symbol(circle(28, 27, 22, "url(#green)", "#fff", 3) + text(28, 39, 33, "?", "#fff", "#0a4018", 6))


# ---- The glen


def glen(at_evening):
    body = sky("sunset" if at_evening else "day", (400, 150) if at_evening else (300, 160)) + (
        "" if at_evening else clouds()
    )
    body += "".join(
        f'<path d="M{640 + i * 13},420 A{260 - i * 13},{280 - i * 13} 0 0 1 {1160 - i * 13},420" fill="none"'
        f' stroke="{color}" stroke-width="13.6" opacity="0.5"/>'
        for i, color in enumerate(("#f0283c", "#ff9a1c", "#ffe02c", "#3cc83c", "#2c9cf0", "#9c4ce8"))
    )
    far, near = (
        (("#c8a45c", "#7c8c3c", "#4c5c2c"), ("#7c9c3c", "#3c6c34", "#1c4428"))
        if at_evening
        else (("#c8f08c", "#7ccc5c", "#3c9c4c"), ("#8ce05c", "#2c9c44", "#0c6434"))
    )
    body += (
        hills(340, far, 2, 30)
        + house(854, 424, 130, 84, ("#fffaf0", "#f0e4c8"), ("#e8c46a", "#b07c2c", "#6b4414"), at_evening)
        + tree(270, 420, 190, "round", "autumn" if at_evening else "green")
        + hills(414, near, 0.6, 12)
    )
    return (
        body
        + at(200, 424, 0.8, treasures.pot_of_gold())
        + bush(140, 470, 90, "green", "#ffe27a")
        + bush(1000, 470, 90, "green", "#ffe27a")
        + grass(440, "#c8f58a", 70, ("#ffffff", "#ffe27a"))
    )


# ---- Layouts of what moves. Nodes are hidden at rest

NAMES = {
    name: name
    for name in (
        "DefaultTimeline",
        "MovingExtraReelMultiplierTimeline",
        "ShowingExtraReelOpenedMultiplierTimeline",
        "HidingExtraReelOpenedMultiplierTimeline",
        "ShowingExtraReelClosedMultiplierTimeline",
        "ShowingExtraReelScatterMultiplierTimeline",
        "HidingExtraReelScatterMultiplierTimeline",
        "OpeningExtraReelDoorTimeline",
        "ClosingExtraReelDoorTimeline",
        "ShowingExtraReelHaloTimeline",
        "ShowingExtraReelBetTimeline",
        "HidingExtraReelBetTimeline",
        "ExtraReelMultiplierPopupShowingTimeline",
        "ExtraReelMultiplierPopupHidingTimeline",
        "ShowingScatterBackgroundTimeline",
        "ShowingNormalBackgroundTimeline",
        "ShowingLeprechaunTimeline",
        "HidingLeprechaunTimeline",
        "ShowingLeprechaunParticlesTimeline",
    )
}


def comes_and_goes(about, comes, goes, *parts, size=(CELL, HEIGHT), at=(CELL / 2, HEIGHT / 2), starts=False):
    """It pops up, and shrinks again."""
    moves = {comes: {"scale": [(0, 0), (0.35, 1, "backOut 2.4")]}} | (
        {goes: {"scale": [(0, 1), (0.15, 0)]}} if goes else {}
    )
    return layout(
        about,
        node(*parts, at=at, scale=0, tag=1, during=moves),
        size=size,
        timelines=[timeline(comes, 0.35, autoplay=starts), timeline("DefaultTimeline", 0.01)]
        + ([timeline(goes, 0.15)] if goes else []),
    )


def laps():
    """One of the four is seen; each lap it falls by."""
    falls = {
        "MovingExtraReelMultiplierTimeline": {
            "position": [(0, (75, 340)), (0.16, (75, 60))],
            "opacity": [(0, 0), (0.08, 255), (0.16, 0)],
        }
    }
    return layout(
        "What spins behind the door.",
        *(
            label(f"x{multiplier}", 66, (75, 200), GOLD, font=TITLE, stroke=5, opacity=0, tag=multiplier, during=falls)
            for multiplier in MULTIPLIERS
        ),
        size=(CELL, HEIGHT),
        timelines=[
            timeline("MovingExtraReelMultiplierTimeline", 0.16, next="MovingExtraReelMultiplierTimeline"),
            timeline("DefaultTimeline", 0.01),
        ],
    )


def door():
    opens = {
        "OpeningExtraReelDoorTimeline": {"scale": [(0, (1, 1)), (0.5, (0.13, 1.01), "sineInOut")]},
        "ClosingExtraReelDoorTimeline": {"scale": [(0, (0.13, 1.01)), (0.5, (1, 1), "sineInOut")]},
    }
    leaf = sprite(f"{ZONE}/door.png", (4, HEIGHT / 2), anchor=(0, 0.5), tag=1, during=opens)
    leaf.children += [
        sprite(f"{ZONE}/arrow.png", (71, 112)),
        sprite(f"{ZONE}/arrow_gray.png", (71, 112), tag=1, visible=False),
    ]
    return layout(
        "The leprechaun's door.",
        leaf,
        size=(CELL, HEIGHT),
        timelines=[timeline("OpeningExtraReelDoorTimeline", 0.5), timeline("ClosingExtraReelDoorTimeline", 0.5)],
    )


def rain_of_coins():
    coins = []
    for i in range(14):
        start, x = 0.05 + i * 0.09, 20 + i * 67 % 200
        coins.append(
            sprite(
                "coin.png",
                (x, 40),
                scale=0.5,
                opacity=0,
                during={
                    "ShowingLeprechaunParticlesTimeline": {
                        "position": [
                            (0, (110, 90)),
                            (start, (110, 90)),
                            (start + 0.5, (x, 300 + i * 29 % 90), "sineOut"),
                            (start + 1.2, (x + (x - 110) * 0.5, -20), "sineIn"),
                        ],
                        "opacity": [(0, 0), (start, 0), (start + 0.02, 255), (start + 1.1, 255), (start + 1.2, 0)],
                    }
                },
            )
        )
    return layout(
        "Coins fly around him.",
        *coins,
        size=(220, 400),
        timelines=[timeline("ShowingLeprechaunParticlesTimeline", 2.6), timeline("DefaultTimeline", 0.01)],
    )


LEPRECHAUN = layout(
    "He rejoices beside the reels.",
    sprite(
        f"{ZONE}/leprechaun.png",
        (100, -130),
        tag=1,
        during={
            "ShowingLeprechaunTimeline": {
                "position": [(0, (100, -130)), (0.5, (100, 108), "backOut 1.7")],
                "rotation": [
                    (0, 0),
                    (0.5, 0),
                    (0.8, -8, "sineInOut"),
                    (1.2, 8, "sineInOut"),
                    (1.6, -8, "sineInOut"),
                    (2, 0, "sineInOut"),
                ],
            },
            "HidingLeprechaunTimeline": {"position": [(0, (100, 108)), (0.3, (100, -130), "sineIn")]},
        },
    ),
    size=(200, 220),
    timelines=[timeline("ShowingLeprechaunTimeline", 2), timeline("HidingLeprechaunTimeline", 0.3)],
)
EVENING = layout(
    "Free spins are played in the evening.",
    sprite(
        f"{ZONE}_evening.png",
        MIDDLE,
        scale=1.25,
        opacity=0,
        during={
            "ShowingScatterBackgroundTimeline": fade(0, 255, 1),
            "ShowingNormalBackgroundTimeline": fade(255, 0, 1),
        },
    ),
    timelines=[timeline("ShowingScatterBackgroundTimeline", 1), timeline("ShowingNormalBackgroundTimeline", 1)],
)
PRELOAD = layout(
    "The loading screen: the door opens.",
    sprite(f"{ZONE}_scene.png", MIDDLE, scale=1.25),
    sprite(f"{ZONE}_loading/room.png", (568, 250)),
    node(label(None, 40, (568, 90), stroke=4, tag=1), tag=1),
    sprite(
        f"{ZONE}_loading/door.png",
        (497, 250),
        anchor=(0, 0.5),
        during={"First Spin Timeline": {"scale": [(0, (1, 1)), (0.6, (1, 1)), (1.6, (0.13, 1.01), "sineInOut")]}},
    ),
    title("Clover Cottage", (568, 540), 84, stroke=6, outline=COLORS[2]),
    timelines=[timeline("First Spin Timeline", 2)],
)
FILES = {
    "background": EVENING,
    "leprechaun": LEPRECHAUN,
    "leprechaun_coins": rain_of_coins(),
    "laps": laps(),
    "door": door(),
    "Preload": PRELOAD,
    "opened": comes_and_goes(
        "What the win is multiplied by, in the open door.",
        "ShowingExtraReelOpenedMultiplierTimeline",
        "HidingExtraReelOpenedMultiplierTimeline",
        sprite(f"{ZONE}/sparkles.png"),
        label("x1", 88, (0, 4), GOLD, font=TITLE, stroke=7, tag=1),
    ),
    "closed": comes_and_goes(
        "The same on the closed door, where it doesn't count.",
        "ShowingExtraReelClosedMultiplierTimeline",
        None,
        sprite(f"{ZONE}/board.png"),
        label("x10", 40, (0, -8), CREAM, font=TITLE, stroke=4, tag=1),
        at=(CELL / 2, 196),
        starts=True,
    ),
    "free": comes_and_goes(
        "What multiplies all free spins.",
        "ShowingExtraReelScatterMultiplierTimeline",
        "HidingExtraReelScatterMultiplierTimeline",
        sprite(f"{ZONE}/seal.png"),
        label("x2", 40, (0, 4), GOLD, font=TITLE, stroke=5, tag=1),
        size=(110, 110),
        at=(55, 55),
    ),
    "halo": layout(
        "The door has opened by luck.",
        sprite(
            "slots/suspense.png",
            (75, 200),
            opacity=0,
            during={"ShowingExtraReelHaloTimeline": {"opacity": [(i * 0.3, 255 * (i % 2)) for i in range(7)]}},
        ),
        size=(CELL, HEIGHT),
        timelines=[timeline("ShowingExtraReelHaloTimeline", 1.8)],
    ),
    "bet": comes_and_goes(
        "What the open door costs, and a cross to close it.",
        "ShowingExtraReelBetTimeline",
        "HidingExtraReelBetTimeline",
        plate((168, 34), (0, 0)),
        label("0", 20, (-14, 0), CREAM, tag=1),
        label("×", 30, (64, 2), "#ff8a8a"),
        size=(168, 34),
        at=(84, 17),
    ),
    "hint": comes_and_goes(
        "What the door is for.",
        "ExtraReelMultiplierPopupShowingTimeline",
        "ExtraReelMultiplierPopupHidingTimeline",
        plate((400, 130), (0, 0)),
        label(
            "Open the door for as much as your bet again: what you win is multiplied by up to 10!",
            22,
            (0, 0),
            width=350,
        ),
        size=(400, 130),
        at=(200, 65),
    ),
}


def lines():
    """The door has no part in them."""
    return {
        f"{ZONE}/lines/{index + 1:02}.png": (
            4 * CELL // 2,
            HEIGHT // 2,
            lambda rows=rows, color=LINE_COLORS[index % 10]: win_line(rows, color, (CELL // 2, 67)),
        )
        for index, rows in enumerate(LINES)
    }


LINES = [
    [1, 1, 1],
    [0, 0, 0],
    [2, 2, 2],
    [0, 1, 2],
    [2, 1, 0],
    [0, 1, 0],
    [2, 1, 2],
    [1, 0, 1],
    [1, 2, 1],
    [0, 0, 1],
    [2, 2, 1],
    [1, 1, 0],
    [1, 1, 2],
    [1, 0, 0],
    [1, 2, 2],
    [0, 1, 1],
    [2, 1, 1],
    [0, 0, 2],
    [2, 2, 0],
    [0, 2, 0],
]


class MachineWithDoor(Machine):
    """Three reels, and the door as a fourth."""

    def cell(self, device="phone"):
        return CELL, HEIGHT / 3


PLACES = {
    "background": (0, 0),
    "leprechaun": (94, 106),
    "leprechaun_coins": (84, 106),
    "laps": (718, BOTTOM),
    "opened": (718, BOTTOM),
    "door": (718, BOTTOM),
    "closed": (718, BOTTOM),
    "halo": (718, BOTTOM),
    "free": (898, 330),
    "bet": (709, 97),
    "hint": (300, 340),
}
TAGS = {name: 500 + i for i, name in enumerate(PLACES)}
KEYS = {
    "BackgroundCCB": "background",
    "LeprechaunCCB": "leprechaun",
    "LeprechaunParticlesCCB": "leprechaun_coins",
    "ExtraReelMultiplierCCB": "laps",
    "ExtraReelOpenedMultiplierCCB": "opened",
    "ExtraReelClosedMultiplierCCB": "closed",
    "ExtraReelScatterMultiplierCCB": "free",
    "ExtraReelDoorCCB": "door",
    "ExtraReelHaloCCB": "halo",
    "ExtraReelBetCCB": "bet",
    "ExtraReelMultiplierPopupCCB": "hint",
}
BUTTONS = {
    "ExtraReelOpenDoorButtonTagPath": ((718, BOTTOM), (CELL, HEIGHT)),
    "ExtraReelCloseDoorButtonTagPath": ((704, 90), (180, 40)),
    "ExtraReelMultiplierButtonTagPath": ((898, 464), (64, 64)),
}


def shown(name):
    return include(f"{ZONE}_{name}.ccbi", PLACES[name], tag=TAGS[name])


GAME = Game(
    "RadodovoviDezo",
    "Clover Cottage",
    COLORS,
    [treasures.pot_of_gold, diamond, treasures.clover, treasures.horseshoe, hat],
    wild=people.leprechaun,
    scatter=rainbow,
    scene=lambda game: glen(False),
    backgrounds={"evening": lambda: glen(True)},
    extra={"RadodovoviDezoIconMystery": box},
    pictures={
        f"{ZONE}/machine.png": (656, 452, lambda: machine(GAME, 4, (CELL, HEIGHT), columns(4, (CELL, HEIGHT)))),
        f"{ZONE}/reels.png": (600, HEIGHT, lambda: strips(False)),
        f"{ZONE}/reels_free.png": f"{ZONE}/reels.png",
        f"{ZONE}/blurred/RadodovoviDezoIconMystery.png": (65, 65, lambda: blurred(box)),
        f"{ZONE}/door.png": (142, 392, leaf_of_door),
        f"{ZONE}/arrow.png": (84, 74, lambda: arrow("#fff3a0", "#ffc81c", "#c07404")),
        f"{ZONE}/arrow_gray.png": (84, 74, lambda: arrow("#e0e0e8", "#9c9cac", "#5c5c6c")),
        f"{ZONE}/question.png": (56, 56, question),
        f"{ZONE}/leprechaun.png": (200, 200, lambda: scaled(200 / 130, people.leprechaun())),
        f"{ZONE}/sparkles.png": (
            150,
            150,
            lambda: ellipse(75, 75, 74, 74, "url(#glow)")
            + "".join(f'<path d="{star(x, y, 9, 3, 4)}" fill="#fff"/>' for x, y in around(75, 75, 58, 7)),
        ),
        f"{ZONE}/board.png": (
            124,
            86,
            lambda: symbol(
                curve("M20,30 L62,6 L104,30", "#2a1404", 4)
                + rounded(6, 28, 112, 50, 8, "#a8602c", "#2a1404", 4)
                + curve("M16,44 H108 M16,62 H108", "#5c3414", 2.4, 0.7)
                + circle(62, 7, 5, "url(#gold)", "#2a1404", 2)
            ),
        ),
        f"{ZONE}/seal.png": (
            110,
            110,
            lambda: at(55, 53, 0.84, medal(GAME, treasures.clover, "", "FREE"))
            + circle(55, 46, 30, "#0c4028", opacity=0.72),
        ),
    }
    | lines()
    | repeated(f"{ZONE}/bursts/%02d.png", 1, 21, [(130, 130, lambda i=i: bursting(i / 8)) for i in range(9)])
    | repeated(f"{ZONE}/folds/%02d.png", 1, 21, [(130, 130, lambda i=i: folding(i / 5)) for i in range(6)]),
    more_sheets={
        "loading": {
            f"{ZONE}_loading/door.png": (142, 392, leaf_of_door),
            f"{ZONE}_loading/room.png": (
                150,
                HEIGHT,
                lambda: room() + rounded(2, 2, 146, HEIGHT - 4, 4, "none", "url(#gold)", 5),
            ),
        }
    },
    files={f"{name}.ccbi": file for name, file in FILES.items()},
    machine=MachineWithDoor(
        reels=4,
        board=(3, 3),
        lines=LINES,
        box=(LEFT, BOTTOM, 4 * CELL, HEIGHT),
        draws_lines=True,
        behind=[shown("background")],
        front=[
            shown("laps"),
            shown("opened"),
            shown("door"),
            shown("closed"),
            shown("halo"),
            sprite(f"{ZONE}/question.png", (930, 496)),
            shown("bet"),
            shown("free"),
            shown("leprechaun_coins"),
            shown("leprechaun"),
            shown("hint"),
            sprite(f"{ZONE}/title.png", (LEFT + 2 * CELL, BOTTOM - 14), scale=0.4, visible=False, tag=18437),
            Node(
                "Layer",
                Node("ColorLayer", size=(3 * CELL, HEIGHT)),
                size=(3 * CELL, HEIGHT),
                position=(LEFT, BOTTOM),
                visible=False,
                tag=18441,
            ),
            *(
                Node("ColorLayer", size=size, position=place, opacity=0, tag=600 + i)
                for i, (place, size) in enumerate(BUTTONS.values())
            ),
        ],
    ),
    settings={
        "General": {"Features": {"Multiplier_Feature": {"IsImplemented": True, "ShouldActivateOnGameStart": False}}},
        "Preload": {
            "AtlasDescriptorTags": [f"{ZONE}_loading"],
            "timelineName": "First Spin Timeline",
            "percentageLabelTagPath": "1,1",
        },
        "Game": {
            "TimelineNames": NAMES,
            "RoundPreCompletionActions": ["StoppingExtraReel", "ExplodingWildAndScatterIconsAnimation"],
            "SlotMachine": (
                {key: str(TAGS[name]) for key, name in KEYS.items()}
                | {key: str(600 + i) for i, key in enumerate(BUTTONS)}
                | {f"ExtraReelMovedMiltiplierNodeTagPath{multiplier}": str(multiplier) for multiplier in MULTIPLIERS}
                | {
                    "ExtraReelOpenedMultiplierLabelTagPath": "1,1",
                    "ExtraReelClosedMultiplierLabelTagPath": "1,1",
                    "ExtraReelBetLabelTagPath": "1,1",
                    "ExtraReelDoorGrayArrowSpriteTagPath": "1,1",
                    "MysteryBoxExplodingFramePathFormat": f"{ZONE}/bursts/%02d.png",
                    "MysteryBoxCombiningFramePathFormat": f"{ZONE}/folds/%02d.png",
                    "LineFramePathFormat": f"{ZONE}/lines/%02d.png",
                    "LineDrawerWildBlinkStayDuration": 1.6,
                }
            ),
            "Audio": {
                "sound for icon win": f"{ZONE}_%s.wav",
                "sound for multiplier on": "SB_bellring.wav",
                "sound for multiplier off": "DB_reel_stop.wav",
                "sound for multiplier": "SB_slot_bounce.wav",
                "sound for multiplier leprechaun": "QZ_congrats.wav",
                "sound for scatter icon exploding": "slots_scatter.wav",
                "sound for wild icon exploding": "firework_bang.wav",
            },
        },
    },
    sounds={
        f"{ZONE}_{name}.wav": "slots_win.wav"
        for name in ("Clover", "Pot", "Horseshoe", "Hat", "Ace", "King", "Queen", "Jack", "WildCard")
    },
    lobby={
        "ZoneId": 113,
        "MinRank": "7",
        "ZoneData": {
            "IconType": "Vertical",
            "OrderId": 13,
            "MultiplierReelFeature": True,
            "PlayerActivatedFeatureGameBetMultiplier": 2,
            "MultiplierSavedOnScatterRounds": True,
        },
    },
    weights={"WildCard": 0.5},
    server={
        "Symbols": called(pay_rules("Pot", "Diamond", "Clover", "Horseshoe", "Hat")) | {"IconMystery": {"Weight": 0}},
        "Features": {
            "ExtraReel": {
                "Symbol": "IconMystery",
                "Multipliers": {"1": 50, "2": 30, "3": 14, "10": 6},
                "IsBought": True,
                "LastsInFreeRounds": True,
                "Chance": 0.08,
                "WishedSymbol": "Icon6",
            }
        },
    },
    rules=(
        (
            "IconMystery",
            (
                "Open the door with a tap or a swipe: a round costs twice as much, and its win is multiplied by up to"
                " 10. Sometimes it opens by itself."
            ),
        ),
        ("WildCard", "Hides in a box. Stands for every symbol but the rainbow."),
        (
            "Scatter",
            (
                "Hides in a box. Three rainbows bring eight free spins, and all wins are doubled. What stands in the"
                " open door then multiplies all of them."
            ),
        ),
    ),
)
