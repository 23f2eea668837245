"""Capital Kisses: politics turned upside down, and what reporters make of it. The bonus game is a line of telephones up
to the house on the hill."""
import math

from draw import at, rounded, shape, star, symbol, text
from game_files import CHEER, CLICK, Machine, levels, middle_of
from layouts import (
    CREAM,
    GOLD,
    MIDDLE,
    TITLE,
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
    scene_page,
    sprite,
    tell_friends,
    timeline,
    title,
)
from motifs import circle, curve, ellipse, on_circle, scenery, tools
from motifs.emblems import capitol
from motifs.people import person
from sheets import alone, gradients
from signs import ROUNDS, caption, respins_left
from slot_kit import Game, called

ZONE = "zovezuvud"
COLORS = "#ffd0dc", "#c8385c", "#3c0c34"
INK = "#24101c"

# ---- Symbols, each in a box of 130 × 130


def chief():
    """Of staff."""
    return person(
        hair="bun",
        color="brown",
        eyes="#3a8a5c",
        wears="blouse",
        cloth=("#b4c8ff", "#4a64c8", "#1c2c74"),
        edge="#0c1440",
        necklace="pearls",
        earrings="pearl",
        glasses="#5c1c34",
        lips=("#ff5a6a", "#e01030", "#7b0010"),
        turn=0.6,
        tilt=3,
    )


def journalist():
    """With a card in his hat."""
    card = (
        f'<g transform="rotate(14 92 20)">{rounded(76, 8, 38, 20, 3, "#fff", INK, 2.6)}'
        f'{text(95, 23, 13, "PRESS", "#c8202c", "#fff", 0)}</g>'
    )
    return person(
        lady=False,
        skin="tanned",
        hair="quiff",
        color="black",
        eyes="#7a4a1c",
        wears="suit",
        cloth=("#e8c890", "#b08848", "#6b4c1c"),
        edge="#2c1c08",
        hat="fedora",
        felt=("#c8a468", "#8c6430", "#4c3010"),
        band=("#5a2c14", "#2a1408"),
        mouth="smirk",
        brows="raised",
        turn=-0.6,
        tilt=-3,
        before=card,
    )


def limousine():
    def wheel(x):
        return circle(x, 98, 14, "#2a2434", INK, 4) + circle(x, 98, 7, "#e4e8f4", INK, 2.4)

    flag = (
        curve("M118,62 V30", "#e4e8f4", 3.4)
        + shape("M118,30 Q106,26 96,32 V46 Q106,40 118,44 Z", "url(#red)", "#5c000c", 2.6)
        + f'<path d="{star(107, 37, 5, 2.2)}" fill="#fff"/>'
    )
    return gradients(paint=("#8c94b8", "#2c3050", "#0c0e20"), glass=("#d8f4ff", "#6cb0e0")) + symbol(
        flag
        + shape(
            (
                "M2,90 Q0,66 16,62 L34,40 Q38,36 46,36 H86 Q94,36 99,42 L112,62 Q128,64 128,80 V94 Q128,100 122,100 H8"
                " Q2,100 2,90 Z"
            ),
            "url(#paint)",
            "#05060f",
            4.4,
        )
        + shape(
            "M26,60 L39,44 Q41,42 46,42 H58 V60 Z M65,42 H84 Q90,42 93,46 L103,60 H65 Z", "url(#glass)", "#05060f", 3
        )
        + curve("M8,76 H122", "#c4cce4", 3)
        + curve("M34,54 L42,45 M72,54 L78,45", "#fff", 4)
        + circle(121, 78, 5, "#fff6a8", INK, 2.6)
        + wheel(32)
        + wheel(98)
    )


def dollars():
    notes = "".join(
        f'<g transform="rotate({turn} 65 {74 + i * 4})">'
        f'{rounded(8, 46 + i * 8, 114, 54, 5, "url(#note)", "#0c3c1c", 4)}'
        f'{rounded(16, 53 + i * 8, 98, 40, 3, "none", "#eaffd8", 2.4)}'
        f'{circle(65, 73 + i * 8, 16, "#eaffd8", "#2c8c44", 3)}'
        f'{text(65, 83 + i * 8, 27, "$", "#1c7434", "#eaffd8", 0)}</g>'
        for i, turn in enumerate((-16, 10, -3))
    )
    return gradients(note=("#c8f0a8", "#5cb45c", "#2c8044")) + symbol(notes)


def newspaper():
    lines = " ".join(
        f"M{x},{y} h{w}" for x, w in ((24, 36), (72, 34)) for y in (74, 82, 90, 98, 106) if not (x == 24 and y < 98)
    )
    return symbol(
        f'<g transform="rotate(-7 65 65)">{rounded(14, 10, 102, 110, 4, "#fffaf0", INK, 4)}'
        f'{text(65, 36, 21, "SCANDAL", "#1c1424", "#fffaf0", 0)}{curve("M22,44 H108", "#1c1424", 3)}'
        f'{text(65, 62, 13, "A KISS AT NOON!", "#c8202c", "#fffaf0", 0)}'
        f'{rounded(24, 70, 36, 24, 2, "#ffb8c8", INK, 2)}<path d="M42,90 q-12,-8 -8,-14 q4,-4 8,2 q4,-6 8,-2'
        f' q4,6 -8,14 Z" fill="#e01040"/>{curve(lines, "#8c8494", 2.4)}</g>'
    )


def microphone():
    return gradients(grille=("#ffffff", "#b4bcd4", "#5c6484"), handle=("#6c7498", "#2c3050")) + symbol(
        '<g transform="rotate(32 65 65)">'
        + shape("M50,60 H80 L75,124 Q65,130 55,124 Z", "url(#handle)", "#05060f", 4)
        + rounded(40, 2, 50, 58, 25, "url(#grille)", "#05060f", 4.4)
        + curve("M42,22 H88 M42,34 H88 M52,8 V56 M65,4 V58 M78,8 V56", "#4c5474", 2.4, 0.7)
        + rounded(40, 52, 50, 14, 6, "url(#gold)", "#6b3300", 3.6)
        + circle(65, 82, 5, "url(#redBall)", "#5c000c", 2.4)
        + curve("M50,14 Q54,9 60,8", "#fff", 5, 0.9)
        + "</g>"
    )


def upside_down():
    """An arrow around the dome that stands on its head."""

    def ring(turn):
        return (
            f'<g transform="rotate({turn} 65 65)">'
            + curve("M22,84 A47,47 0 0 1 84,22", "#6b3300", 15)
            + curve("M22,84 A47,47 0 0 1 84,22", "#ffd24a", 8.5)
            + shape("M76,4 L108,30 L72,42 Z", "url(#gold)", "#6b3300", 3.6)
            + "</g>"
        )

    return ring(0) + ring(180) + f'<g transform="rotate(180 65 65) translate(29 29) scale(0.55)">{alone(capitol())}</g>'


def telephone(color=("#ff9a8a", "#e0202c", "#84040e"), edge="#3c0008"):
    return gradients(bake=color) + symbol(
        shape(
            "M28,60 Q30,46 44,46 H86 Q100,46 102,60 L116,108 Q118,120 106,120 H24 Q12,120 14,108 Z",
            "url(#bake)",
            edge,
            4.6,
        )
        + shape(
            (
                "M6,44 Q4,14 65,14 Q126,14 124,44 Q124,54 112,54 H100 Q92,54 92,42 Q92,36 65,36 Q38,36 38,42 Q38,54"
                " 30,54 H18 Q6,54 6,44 Z"
            ),
            "url(#bake)",
            edge,
            4.6,
        )
        + circle(65, 84, 25, "#fff8ec", edge, 4)
        + "".join(
            circle(65 + 16.5 * math.cos(a), 84 + 16.5 * math.sin(a), 4, edge)
            for a in (math.radians(d) for d in range(-150, 121, 30))
        )
        + circle(65, 84, 8, "url(#gold)", "#6b3300", 2.6)
        + curve("M18,32 Q30,21 58,20 M30,66 Q34,56 44,54", "#fff", 5, 0.6)
    )


FLOORS = (
    ("#ffe08a", "#f0a01c", "#a85404"),
    ("#c8f58a", "#4cb43c", "#146424"),
    ("#a8e4ff", "#2a90e8", "#0c3c94"),
    ("#e4b8ff", "#8c44e0", "#3c1084"),
    ("#ff9a8a", "#e0202c", "#84040e"),
)


# ---- What reporters do


def scoop(part):
    """The camera flashes, and at last the news is out: 160 × 160."""
    if part >= 1:
        points = " L".join(
            f"{on_circle(80, 80, (76 * r, 66 * r), a, 0)}"
            for i in range(22)
            for a, r in [(math.tau * i / 22, 0.76 if i % 2 else 1)]
        )
        return symbol(
            shape(f"M{points} Z", "url(#gold)", INK, 5)
            + f'<g transform="rotate(-10 80 80)">{text(80, 95, 42, "SCOOP!", "#fff", "#c8202c", 12)}</g>'
        )
    flash = max(0, math.sin(math.tau * 1.5 * part))
    return at(80, 92, 0.9 + 0.06 * flash, tools.camera()) + (
        circle(118, 44, 10 + 44 * flash, "url(#glow)")
        + f'<path d="{star(118, 44, 8 + 42 * flash, 3 + 8 * flash, 8)}" fill="#fff" opacity="{0.4 + 0.6 * flash:.2f}"/>'
        if flash > 0.1
        else ""
    )


# ---- Scenes of 1136 × 640


def blossoms(x, base, height):
    return scenery.tree(x, base, height, leaves="pink")


def mall(game=None):
    """Cherry trees before the dome."""
    lawn = (
        gradients(water=("#c8f4ff", "#5cb8e8", "#2c78c0"))
        + shape("M470,470 H666 L820,640 H316 Z", "url(#water)", "#e8e0f0", 7)
        + "".join(
            curve(f"M{x},{y} h{w}", "#fff", 4, 0.5)
            for x, y, w in ((520, 500, 60), (580, 540, 80), (470, 580, 70), (620, 610, 90))
        )
    )
    petals = "".join(
        ellipse(i * 173 % 1136, 30 + i * 89 % 590, 5, 3, "#ffc8dc", opacity=0.9, turn=i * 40) for i in range(50)
    )
    return (
        scenery.sky("morning", (300, 120))
        + scenery.clouds("#ffffff", "#ffc8dc")
        + scenery.hills(430, ("#c8e8a0", "#7cbc6c"), 1, 10)
        + at(568, 332, 2.6, capitol())
        + at(968, 420, 1.2, capitol())
        + scenery.hills(474, ("#a8e070", "#4ca444", "#1c6c34"), 2, 5)
        + alone(lawn)
        + blossoms(70, 540, 330)
        + blossoms(212, 530, 220)
        + blossoms(1066, 540, 330)
        + blossoms(926, 530, 220)
        + scenery.lamp(150, 590, 180)
        + scenery.lamp(986, 590, 180)
        + petals
    )


def hill(game=None):
    """The house at night, for the bonus game."""
    house = (
        rounded(866, 250, 200, 130, 3, "#fffaf4", INK, 5)
        + shape("M850,256 L966,186 L1082,256 Z", "#f0e4ec", INK, 5)
        + "".join(rounded(x, 262, 16, 112, 4, "#ffffff", INK, 3.4) for x in (880, 922, 994, 1036))
        + "".join(scenery.window_(x, 290, 18, 32) for x in (900, 1014))
        + rounded(950, 310, 32, 70, 16, "#8c2c3c", INK, 4)
        + f'<path d="{star(966, 228, 15, 6.4)}" fill="url(#gold)" stroke="#6b3300" stroke-width="2.4"/>'
        + curve("M966,186 V146", INK, 5)
        + shape("M966,146 L1000,156 L966,168 Z", "url(#red)", "#5c000c", 3)
    )
    return (
        scenery.sky("magic", (200, 120))
        + scenery.hills(420, ("#8c6cc8", "#4c3484"), 1, 16)
        + alone(
            "".join(
                scenery.house(x, 452, 84, 60 + x % 37, ("#8c6cb8", "#5c4090"), ("#6c3c84", "#3c1c5c"), True)
                for x in range(-20, 640, 104)
            )
        )
        + gradients(mound=("#7cc08c", "#2c6c5c", "#143c44"))
        + shape("M560,640 Q700,372 866,376 Q1040,380 1160,450 V640 Z", "url(#mound)", "#102c38", 5)
        + f'<g transform="translate(-100 0)">{alone(house)}</g>'
        + scenery.hills(520, ("#6cb088", "#24645c", "#103840"), 3, 10)
        + scenery.lamp(60, 600, 200)
        + blossoms(1100, 560, 200)
    )


# ---- The machine, and what turns with it

BOXES = {"phone": (184, 126, 768, 410), "tablet": (140, 156, 744, 470)}
SIGNS = {"phone": (568, 114), "tablet": (512, 642)}
SIGN_SCALES = {"phone": 0.82, "tablet": 1}
TURN = {"Default Timeline": 1.6, "Respin Timeline": 0.8, "RespinCycle Timeline": 0.55, "RespinEnd Timeline": 0.9}


def stage(device):
    """Its places go reel by reel, from the lowest row up. It is small enough to turn while it turns."""
    _, _, width, height = BOXES[device]
    cell, small = (width / 5, height / 3), 0.5
    places = [
        node(
            size=cell, anchor=(0.5, 0.5), at=((reel + 0.5) * cell[0], (row + 0.5) * cell[1]), tag=1701 + 3 * reel + row
        )
        for reel in range(5)
        for row in range(3)
    ]
    turning = node(
        *places,
        size=(width, height),
        anchor=(0.5, 0.5),
        at=(width / 2, height / 2),
        tag=2,
        during={
            "Default Timeline": {
                "rotation": [(0, 0), (0.3, 0), (1.2, 180, "inOut 2")],
                "scale": [(0, 1), (0.35, small, "sineInOut"), (1.15, small), (1.6, 1, "backOut 1.4")],
            },
            "Respin Timeline": {
                "rotation": [(0, 0), (0.25, 0), (0.8, 360, "in 2")],
                "scale": [(0, 1), (0.3, small, "sineInOut")],
            },
            "RespinCycle Timeline": {"rotation": [(0, 0), (0.55, 360)], "scale": [(0, small)]},
            "RespinEnd Timeline": {
                "rotation": [(0, 0), (0.55, 360, "out 2")],
                "scale": [(0, small), (0.5, small), (0.9, 1, "backOut 1.4")],
            },
        },
    )
    return layout(
        "Copies of the symbols, which turn.",
        turning,
        size=(width, height),
        timelines=[timeline(name, seconds) for name, seconds in TURN.items()],
    )


CAPTION = caption("Capital Kisses")
LEFT = respins_left()
MESSAGE = layout(
    "What the respins bring.",
    node(
        plate((620, 130), (0, 0)),
        label(None, 44, (0, 2), GOLD, font=TITLE, stroke=4, tag=1),
        at=(0, 0),
        scale=0,
        tag=1,
        during={"Wild Respin Message": {"scale": [(0, 0), (0.35, 1, "backOut 2"), (1.7, 1), (2, 0, "sineIn")]}},
    ),
    size=(0, 0),
    timelines=[timeline("Wild Respin Message", 2)],
)
STARS = layout(
    "Stars over the middle reel.",
    *(
        sprite(
            "glow.png",
            (0, 0),
            scale=0,
            during={
                "RespinStars Timeline": {
                    "position": [
                        (0, 0, 0),
                        (0.8, 150 * math.cos(math.tau * i / 9), 190 * math.sin(math.tau * i / 9), "out 2"),
                    ],
                    "scale": [(0, 0), (0.2, 0.8), (0.8, 0)],
                }
            },
        )
        for i in range(9)
    ),
    size=(0, 0),
    timelines=[timeline("RespinStars Timeline", 0.8)],
)


def front(device):
    return [
        include(f"{ZONE}_stage_{device}.ccbi", BOXES[device][:2], tag=30, visible=False),
        include(f"{ZONE}_caption.ccbi", SIGNS[device], scale=SIGN_SCALES[device], tag=31),
        include(f"{ZONE}_left.ccbi", SIGNS[device], scale=SIGN_SCALES[device], tag=32),
        include(f"{ZONE}_message.ccbi", middle_of(BOXES[device]), tag=33),
    ]


class CapitalMachine(Machine):
    """The display of free spins is a sign that folds open, too."""

    def layout(self, zone, game, device, size):
        self.display = page(include(f"{ZONE}_rounds.ccbi", SIGNS[device], scale=SIGN_SCALES[device], tag=40), size=size)
        return super().layout(zone, game, device, size)


# ---- The bonus game

COLUMNS = (212, 332, 452, 572, 692)
ROWS = (424, 304, 184)
PHONE = 0.7


def call(level):
    """A telephone of that floor. Its menu has a button for each level, of which only this one is ever seen."""
    hidden = [Node("MenuItem", enabled=False, visible=False, size=(1, 1)) for _ in range(level)]
    return layout(
        "A telephone.",
        menu(
            *hidden,
            button(f"{ZONE}/phone{level}", (0, 0), enabled=False),
            size=(0, 0),
            tag=1,
            scale=PHONE,
            during={
                "Apeare Timeline": {"rotation": [(0, 0), (0.08, 12), (0.16, -12), (0.24, 12), (0.32, -12), (0.4, 0)]}
            },
        ),
        node(
            label(
                "",
                24,
                (0, -56),
                "#e8d8f4",
                tag=1,
                stroke=3,
                during={"Unselect Timeline": appear(0.3)},
            ),
            label("", 27, (0, -60), GOLD, tag=2, stroke=4),
            tag=2,
            visible=False,
        ),
        size=(0, 0),
        timelines=[timeline("Apeare Timeline", 0.4), timeline("Unselect Timeline", 0.3)],
    )


def cable(lit, high=False):
    """Between two floors, or up to the house: 90 × 60."""
    path = "M4,8 Q40,8 46,30 Q52,52 86,52" if high else "M4,30 Q45,50 86,30"
    colors = ("#fff3a0", "#ffb01c") if lit else ("#6c5c94", "#2c2048")
    return (
        (curve(path, "#fff3a0", 15, 0.35) if lit else "")
        + curve(path, INK, 9)
        + curve(path, colors[1], 6)
        + curve(path, colors[0], 2.4)
    )


def wire(name, picture="cable"):
    return layout(
        "A line that is put through.",
        sprite(f"{ZONE}/{picture}.png", (0, 0)),
        sprite(
            f"{ZONE}/{picture}_lit.png",
            (0, 0),
            opacity=0,
            during={name: {"opacity": [(0, 0), (0.15, 255), (0.25, 60), (0.4, 255)]}},
        ),
        size=(0, 0),
        timelines=[timeline(name, 0.4)],
    )


HOUSE = layout(
    "The house answers.",
    *(
        sprite(
            "glow.png",
            (0, 0),
            opacity=0,
            scale=4,
            during={"House Timeline": {"opacity": [(0, 0), (0.5, 0), (0.9, 255), (1.3, 120), (1.7, 255), (4, 200)]}},
        ),
        sprite(
            "rays.png",
            (0, 10),
            opacity=0,
            scale=0.9,
            during={"House Timeline": {"opacity": [(0, 0), (0.6, 0), (1, 230)], "rotation": [(0, 0), (4, 90)]}},
        ),
        label(
            "The President!",
            32,
            (-24, 148),
            GOLD,
            font=TITLE,
            stroke=5,
            scale=0,
            during={"House Timeline": {"scale": [(0, 0), (0.9, 0), (1.3, 1, "backOut 2")]}},
        ),
    ),
    size=(0, 0),
    timelines=[timeline("House Timeline", 4)],
)


def popup(about, heading, *parts):
    """On its board, which drops in."""
    board = node(
        node(plate((700, 380), (0, 0)), title(heading, (0, 120), size=54), *parts, tag=1350),
        at=MIDDLE,
        tag=1340,
        during={"Default Timeline": {"position": [(0, 568, 900), (0.6, 568, 320, "backOut 1.2")]}},
    )
    return layout(about, board, timelines=[timeline("Default Timeline", 0.6)])


WELCOME = popup(
    "The call begins.",
    "Hold the line!",
    label("pick_bonus_rules", 26, (0, 16), width=600),
    menu(plate_button("START", (0, -116), tag=5100), size=(0, 0), tag=13),
)
SUMMARY = popup(
    "What the calls have won.",
    "BONUS WIN",
    node(label("0", 76, (0, 30), CREAM, stroke=4, tag=15), tag=14),
    menu(plate_button("BACK TO THE REELS", (0, -130), tag=5200), size=(0, 0), tag=13),
)
ITEMS = [
    [(10 * (level + 1) + row + 1, (x, y)) for row, y in enumerate(ROWS if level < 4 else (374, 234))]
    for level, x in enumerate(COLUMNS)
]
CALLS = page(
    title("Who is calling?", (452, 524), size=44),
    *(
        include(f"{ZONE}_bonus_wire{min(level, 4)}.ccbi", (COLUMNS[level] - 60, 304), scale=(0.5, 1), tag=1300 + level)
        for level in range(1, 5)
    ),
    include(f"{ZONE}_bonus_wire5.ccbi", (764, 304), tag=1305),
    include(f"{ZONE}_bonus_house.ccbi", (940, 345), tag=255),
    *(
        node(*(include(f"{ZONE}_bonus_phone{level}.ccbi", place, tag=tag) for tag, place in items), tag=level + 1)
        for level, items in enumerate(ITEMS)
    ),
    plate((280, 54), (452, 62)),
    label("$ 0", 34, (452, 62), CREAM, tag=5000),
)
BONUS = layout(
    "The telephones. Its pages are the hill, the welcome, the telephones and the summary.",
    scene_page(f"{ZONE}_hill.png"),
    page(node(include(f"{ZONE}_bonus_welcome.ccbi", tag=1440), tag=1340)),
    CALLS,
    page(
        sprite("rays.png", (568, 340), scale=2, opacity=120),
        node(include(f"{ZONE}_bonus_summary.ccbi", tag=21), tag=20),
        label(None, 20, (568, 284), "#dcc8ff", tag=5203, z=2),
        *tell_friends((486, 252), z=2),
    ),
)

PICTURES = {
    f"{ZONE}/phone{i}.png": (130, 130, lambda color=color: telephone(color, INK)) for i, color in enumerate(FLOORS)
} | {f"{ZONE}/phone{i}_pressed.png": f"{ZONE}/phone{i}.png" for i in range(5)}
PICTURES |= {
    f"{ZONE}/cable{high}{lit}.png": (90, 60, lambda lit=lit, high=high: cable(bool(lit), bool(high)))
    for lit in ("", "_lit")
    for high in ("", "_up")
}
SHOTS = {0: 0, 5: 0.12, 9: 0.2, 14: 0.3, 19: 0.5, 24: 0.72, 29: 0.85, 34: 0.95, 38: 1}
PICTURES |= {
    f"{ZONE}/animations/respin_icon/{frame:05}.png": (160, 160, lambda part=part: scoop(part))
    for frame, part in SHOTS.items()
}
PICTURES |= {
    f"{ZONE}/animations/respin_icon/{frame:05}.png": (
        f"{ZONE}/animations/respin_icon/{max(one for one in SHOTS if one <= frame):05}.png"
    )
    for frame in range(47)
    if frame not in SHOTS
}

# ---- The game

BELL, SWISH = "SB_bellring.wav", "SB_startspin.wav"
SOUNDS = {
    "music_Bonus_Main.mp3": "Music/bonus_game.ogg",
    "sfx_Bonus_Wel.wav": CHEER,
    "sfx_Bonus_StartButton.wav": CLICK,
    "sfx_Bonus_Phone.wav": BELL,
    "sfx_Bonus_ItemWin.wav": "coins.wav",
    "sfx_Bonus_ItemLost.wav": "slots_reel_stop.wav",
    "sfx_Bonus_NextStage.wav": "SB_electric.wav",
    "sfx_Bonus_SummaryPopup.wav": "Gift_Level_Up.wav",
    "sfx_Bonus_SummaryPopupCounter.wav": "SB_collect.wav",
    "sfx_Bonus_Leave.wav": CLICK,
    "royal_1.wav": "slots_win.wav",
    "royal_2.wav": "slots_win.wav",
    "royal_3.wav": "slots_win.wav",
}
FORMULA = {
    "ScatterBonus": "Bet per line x calls x free spins x bonus",
    "Scatter": "Bet per line x calls x free spins",
    "Bonus": "Bet per line x calls x bonus",
    "Normal": "Bet per line x calls",
}

GAME = Game(
    "ZoveZuvud",
    "Capital Kisses",
    COLORS,
    [chief, limousine, journalist, dollars, newspaper, microphone],
    wild=capitol,
    scatter=upside_down,
    bonus=telephone,
    scene=mall,
    backgrounds={"hill": hill},
    machine=CapitalMachine(
        box=BOXES["phone"],
        tablet=BOXES["tablet"],
        draws_lines=True,
        front=front,
        behind=lambda device: [include(f"{ZONE}_stars.ccbi", middle_of(BOXES[device]), tag=34, z=5)],
    ),
    settings={
        "Game": {
            "FirstOfManyMatrixStatesActions": [
                "AnimateKiss",
                "RespinFirstAppeared",
                "RespinIconAnimation",
                "MessageRespinsStarts",
                "StartRespinMusic",
            ],
            "MatrixStateCompletionActions": ["WinningLinesAnimation", "UpdateWinValue"],
            "MatrixStateTransitionActions": [
                "MessageRespinsLeft",
                "RespinTwist",
                "NextMatrixState",
                "RespinNewIconsAppear",
                "RespinBGAnimation",
                "RespinIconAnimation",
                "MessageRespinsStarts",
            ],
            "PostLastOfManyMatrixStatesActions": ["UnfreezeReels", "StopRespinMusic"],
            "RoundPreCompletionActions": ["AnimateKiss"],
            "RoundActionsDurations": {
                "MessageRespinsStarts": 2,
                "MessageRespinsLeft": 0.8,
                "MessageRespins": 0.8,
                "UnfreezeReels": 0.3,
            },
            "InfoLayer": {
                "TagPaths": {
                    "ScatterAnimationNode": "30",
                    "GameCaptionNode": "31",
                    "RespinAnimationNode": "34",
                    "FreeSpinsTitleNode": "40",
                    "InfoLabel": "40,1,1",
                    "MultiplierLabel": "40,1,2",
                }
            },
            "Popup": {
                "Messages": {
                    "MessageRespinCCB": "33",
                    "MessageRespinLabel": "1,1",
                    "MessageRespinsLeftCCB": "32",
                    "MessageRespinsLeftLabel": "1,1",
                    "MessageScatterInScatterCCB": "33",
                },
                "ScatterWelcome": {"ScatterReelsShuffleDuration": 1.7},
                "ScatterInScatter": {"FreeRoundsCountLabelLocalizationKey": f"{ZONE}_more_free_spins"},
            },
            "KissAnimationProperties": {
                "KissLabelMoveUpDelay": 3.4,
                "KissBetLabelMoveUpDelay": 3.4,
                "KissLabelFadeDelay": 3.5,
                "KissBetLabelFadeDelay": 3.5,
                "KissAnimationSoundDelay": 0.2,
            },
            "SlotMachine": {
                "HighIconPayRules": ["Chief of Staff", "Black Car", "Journalist", "Dollar", "Newspaper"],
                "IconBackgroundAnimationData": "glow.png",
            },
            "Audio": {
                "sound for black car": "slots_win.wav",
                "sound for journalist": "firework_bang.wav",
                "sound for dollar": "coins.wav",
                "sound for chief": "QZ_congrats.wav",
                "sound for wild": "SB_collect.wav",
                "sound for royal": f"{ZONE}_royal_%d.wav",
                "sound for scatter animation": SWISH,
                "sound for scatter welcome popup start": CLICK,
                "sound for scatter counter": "SB_collect.wav",
                "sound for kiss": "QZ_congrats.wav",
                "sound for respin icon": "firework_bang.wav",
                "sound for respin effect": SWISH,
                "sound for Journalist respin message": CHEER,
                "sound for 1 respins left message": BELL,
                "sound for 2 respins left message": BELL,
                "sound for 3 respins left message": BELL,
                "music for Scoop respin round": "Music/free_rounds.ogg",
            },
        }
    },
    weights={"WildCard": 3.4},
    server={
        "Symbols": called(
            (
                ("WildCard", "Wild Card"),
                ("Icon10", "Chief of Staff"),
                ("Icon9", "Black Car"),
                ("Icon7", "Dollar"),
                ("Icon6", "Newspaper"),
            )
        )
        | {"Icon8": {"PayRule": "Journalist", "Weight": 4}},
        "Features": {
            "Kisses": {"Pair": ["Icon10", "Icon8"], "Multipliers": {"2": 60, "3": 25, "5": 12, "10": 3}},
            "Respins": {
                "Symbol": "Icon8",
                "Reels": [0, 1, 3],
                "Needed": 2,
                "Name": "Scoop",
                "Adding": {"Reel": 2, "Chance": 0.25},
            },
        },
    },
    bonus_steps=levels([5, 10, 15], [10, 20], [20, 40], [50, 100], [150], last="Engaged"),
    files={
        "stage_phone.ccbi": stage("phone"),
        "stage_tablet.ccbi": stage("tablet"),
        "caption.ccbi": CAPTION,
        "left.ccbi": LEFT,
        "rounds.ccbi": ROUNDS,
        "message.ccbi": MESSAGE,
        "stars.ccbi": STARS,
        "bonus.ccbi": BONUS,
        "bonus_welcome.ccbi": WELCOME,
        "bonus_summary.ccbi": SUMMARY,
        "bonus_house.ccbi": HOUSE,
        "bonus_wire5.ccbi": wire("Wire2 Timeline", "cable_up"),
    }
    | {f"bonus_wire{i}.ccbi": wire("Wire1 Timeline" if i == 4 else "Wire Timeline") for i in range(1, 5)}
    | {f"bonus_phone{i}.ccbi": call(i) for i in range(5)},
    pictures=PICTURES,
    sounds={f"{ZONE}_{name}": file for name, file in SOUNDS.items()},
    texts={
        "pick_bonus_rules": (
            "Answer a telephone on each floor. Each good call puts you through to the next one, up to the house on the"
            " hill."
        ),
        f"{ZONE}_message_JournalistRespin": "Scoop! %d respins!",
        f"{ZONE}_message_AddRespin": "%d more!",
        f"{ZONE}_message_SingleRespinLeft": "%d respin left",
        f"{ZONE}_message_MultipleRespinsLeft": "%d respins left",
        f"{ZONE}_more_free_spins": "%d more free spins!",
    }
    | {f"{ZONE}_Bonus_CongratsFormula_{name}": words for name, words in FORMULA.items()},
    rules=(
        (
            "WildCard",
            (
                "Stands for every symbol but those on their signs. Two or three reporters on different reels bring"
                " respins, and a dome in the middle adds one. If one of them stands beside the Chief of Staff, a kiss"
                " pays at once."
            ),
        ),
        ("Scatter", "Three of them turn everything upside down: eight free spins, and all wins are doubled."),
        ("Bonus", "Three telephones put you through to the house on the hill."),
    ),
)
