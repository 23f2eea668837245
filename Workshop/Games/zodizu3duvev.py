"""Wheel of Sevens."""
import math

from draw import at, cherries, rounded, shape, symbol, text
from game_files import Machine, option
from layouts import (
    CREAM,
    GOLD,
    SUMMARY,
    TITLE,
    Node,
    board_page,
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
    title,
)
from motifs import circle, curve, scenery, sunbeams
from sevens_kit import bars, seven
from sheets import alone, gradients
from slot_kit import Game, medal

ZONE = "zodizu3duvev"


# ---- Symbols, each in a box of 130 × 130


def single(*look):
    return lambda: symbol(seven(*look, scale=1.02))


VALUES = [
    100,
    5,
    20,
    0,
    50,
    10,
    30,
    0,
    250,
    5,
    25,
    0,
    75,
    15,
    40,
    0,
]  # of the wheel's sectors, from the left of the top on
PAINT = {
    0: ("#4c4468", "#241c3c"),
    1: ("#ff7a6a", "#c0142c"),
    2: ("#6ac8ff", "#1c5cc8"),
    3: ("#8ce86a", "#1c8c3c"),
    4: ("#ffe27a", "#e0901c"),
}


def paint_of(sector):
    return 0 if VALUES[sector] == 0 else 4 if VALUES[sector] >= 100 else 1 + sector * 2 // 3 % 3


def wedge(x, y, radius, start, end, fill, line=3):
    def corner(degrees):
        return f"{x + radius * math.sin(math.radians(degrees)):.1f},{y - radius * math.cos(math.radians(degrees)):.1f}"

    return (
        f'<path d="M{x},{y} L{corner(start)} A{radius},{radius} 0 0 1 {corner(end)} Z" fill="{fill}" stroke="#2a0c1c"'
        f' stroke-width="{line}" stroke-linejoin="round"/>'
    )


def sectors(x, y, radius, count=16, line=3):
    """The first one lies left of the top."""
    angle = 360 / count
    return gradients(**{f"paint{kind}": stops for kind, stops in PAINT.items()}) + "".join(
        wedge(x, y, radius, (i - 1) * angle, i * angle, f"url(#paint{paint_of(i * 16 // count)})", line)
        for i in range(count)
    )


def wheel():
    """400 × 400, with pegs on its rim."""
    pegs = "".join(
        circle(round(200 + 188 * math.sin(a), 1), round(200 - 188 * math.cos(a), 1), 6, "#fff6c0", "#5d2a04", 2.4)
        for a in (math.radians(22.5 * i) for i in range(16))
    )
    return (
        circle(200, 200, 197, "url(#gold)", "#4a1f04", 5)
        + sectors(200, 200, 179)
        + pegs
        + circle(200, 200, 48, "url(#gold)", "#4a1f04", 5)
        + at(200, 200, 0.6, seven("hub", "#ffb0a0", "#ed1c24", "#7b0010"))
    )


def small_wheel():
    return (
        circle(65, 65, 60, "url(#gold)", "#4a1f04", 4)
        + sectors(65, 65, 52, 8, 2.4)
        + circle(65, 65, 15, "url(#gold)", "#4a1f04", 3.4)
        + shape("M52,-2 H78 L65,22 Z", "url(#red)", "#4a0008", 4)
    )


def spins():
    """Wheels that turn."""
    return (
        at(65, 74, 0.86, small_wheel())
        + curve("M16,46 Q30,10 68,6", "#fff6a8", 7)
        + shape("M62,-8 L86,6 L62,20 Z", "#fff6a8", "#6b3300", 3)
    )


# ---- The city of lights


def strip(game):
    """Towers with signs, and palms in the evening."""
    signs = "".join(
        rounded(x, 250, 92, 150, 14, "#1c0a34", "url(#gold)", 6)
        + f'<g transform="translate({x + 8} 262) scale(0.58)">{alone(seven(f"neon{x}", *stops))}</g>'
        + text(x + 46, 372, 24, words, "#fffbe8", stops[1], 7)
        for x, stops, words in ((132, ("#ffd0c8", "#ff3b4a", "#8c0414"), "LUCKY"),)
    )
    return (
        scenery.city(game)
        + alone(signs)
        + scenery.tree(252, 572, 210, "palm")
        + scenery.tree(884, 572, 210, "palm")
        + scenery.tree(60, 600, 260, "palm")
        + scenery.tree(1080, 600, 260, "palm")
    )


def bulbs(places, lit=None):
    """Dark, or every other one alight."""
    if lit is None:
        return "".join(circle(x, y, 8, "#8c5c2c", "#2a0c04", 3) for x, y in places)
    return "".join(
        circle(x, y, 22, "url(#glow)") + circle(x, y, 8, "url(#bulbOn)", "#fff", 1.6)
        for i, (x, y) in enumerate(places)
        if i % 2 == lit
    )


COLUMN = [(22, 22 + i * 28) for i in range(14)]
ROW = [(20 + i * 29, 20) for i in range(20)]


def pillar():
    """44 × 408: at a side of the machine."""
    return (
        gradients(column=("#ffb36b", "#c01a4c", "#3d0226"))
        + rounded(3, 3, 38, 402, 18, "url(#column)", "#2a0c04", 5)
        + rounded(7, 7, 30, 394, 15, "none", "url(#gold)", 3)
        + bulbs(COLUMN)
    )


def beam():
    return (
        gradients(beam=("#ffb36b", "#c01a4c", "#3d0226"))
        + rounded(3, 3, 584, 34, 16, "url(#beam)", "#2a0c04", 5)
        + rounded(7, 7, 576, 26, 13, "none", "url(#gold)", 3)
        + bulbs(ROW)
    )


def lights(about, picture, size):
    """They run as long as a win counts up."""
    step = 0.14

    def keys(part):
        return {
            "Win": {
                "visible": [(0, part == 0)]
                + [(round(i * step, 2), i % 2 == part) for i in range(1, 10)]
                + [(1.4, False)]
            }
        }

    middle = size[0] / 2, size[1] / 2
    return layout(
        about + ".",
        sprite(f"{ZONE}/{picture}.png", middle),
        *(sprite(f"{ZONE}/{picture}_{part}.png", middle, visible=False, during=keys(part)) for part in (0, 1)),
        size=size,
        timelines=[timeline("Win", 1.4)],
    )


def glass():
    """A reflection before the reels."""
    return (
        '<linearGradient id="gleam" x1="0" y1="0" x2="1" y2="1"><stop offset="0" stop-color="#fff"'
        ' stop-opacity="0.16"/><stop offset="1" stop-color="#fff" stop-opacity="0.02"/></linearGradient>'
        '<path d="M0,0 H190 L60,363 H0 Z M230,0 H290 L160,363 H100 Z" fill="url(#gleam)"/>'
    )


def burst(part, colors):
    """Behind a symbol that wins; 170 × 121."""
    rays = sunbeams(85, 60, 120, 14, turn=part / 4, color=colors[0], opacity=0.75)
    return (
        '<clipPath id="cell"><rect x="4" y="4" width="162" height="113" rx="12"/></clipPath>'
        f'<radialGradient id="flare"><stop offset="0" stop-color="#fff"/><stop offset="0.5" stop-color="{colors[0]}"/>'
        f'<stop offset="1" stop-color="{colors[1]}"/></radialGradient><g clip-path="url(#cell)"><rect width="170"'
        f' height="121" fill="url(#flare)"/>{rays}</g>'
    ) + rounded(4, 4, 162, 113, 12, "none", "url(#gold)", 5)


# ---- The machine

PHONE, TABLET = (313, 130, 510, 363), (232, 138, 560, 399)
LEFT, RIGHT, TOP, LOGOS, LOGO, GLASS = 11, 12, 13, 14, 1, 123
PAYS = (("1Bar", "2Bar", "3Bar"), ("Black7", "Blue7", "White7"), ("Cherry", "Cherry", "Cherry"))


def pay_panel():
    """On tablets the logo tells what three of a kind pay."""

    def group(number, names):
        parts = []
        for place, name in enumerate(names):
            x = -92 + place * 92
            count = place + 1 if name == "Cherry" else 1
            parts += [
                sprite(f"{ZONE}/{name}.png", (x + (i - (count - 1) / 2) * 22, 14), scale=0.46 if count == 1 else 0.34)
                for i in range(count)
            ]
        labels = [label("0", 24, (-92 + place * 92, -36), GOLD, tag=place + 1) for place in range(3)]
        return node(*parts, *labels, at=(-292 + 292 * number, 0), tag=number + 1)

    return node(
        plate((890, 116), (0, 0)),
        *(group(number, names) for number, names in enumerate(PAYS)),
        tag=LOGO,
        at=(512, 616),
        scale=0.78,
    )


def front(device):
    left, bottom, width, height = PHONE if device == "phone" else TABLET
    scale = width / PHONE[2]
    middle = bottom + height / 2

    def side(tag, x):
        return include(
            f"{ZONE}_pillar.ccbi", (x, middle), tag=tag, anchor=(0.5, 0.5), ignoreAnchor=False, scale=round(scale, 3)
        )

    more = (
        [include(f"{ZONE}_beam.ccbi", (512, 562), tag=TOP, anchor=(0.5, 0.5), ignoreAnchor=False)]
        if device == "tablet"
        else [
            sprite(f"{ZONE}/wheel.png", (966, 404), scale=0.38),
            label("zodizu3duvev_sign", 18, (966, 308), CREAM, width=150),
        ]
    )
    return [
        sprite(f"{ZONE}/glass.png", (left + width / 2, middle), tag=GLASS, scale=round(scale, 3)),
        side(LEFT, left - 50 * scale),
        side(RIGHT, left + width + 50 * scale),
        *more,
    ]


def behind(device):
    return [
        node(
            pay_panel() if device == "tablet" else sprite(f"{ZONE}/title.png", (568, 539), scale=0.5, tag=LOGO),
            tag=LOGOS,
        )
    ]


# ---- The bonus game

AXIS = 568, 304
SYMBOL = 170, 121


def turn(name):
    return {name: {"scale": [(0, 1, 1), (0.5, 0, 1.06, "sineIn"), (1, 1, 1, "sineOut")]}}


FLIP = layout(
    "The machine turns over.",
    node(
        node(
            sprite(f"{ZONE}/reels.png", (0, 0)),
            node(
                *(
                    sprite(
                        f"{ZONE}/Cherry.png", ((i % 3 - 1) * SYMBOL[0], (1 - i // 3) * SYMBOL[1]), scale=0.88, tag=i + 1
                    )
                    for i in range(9)
                ),
                name="icons",
            ),
            sprite(f"{ZONE}/machine.png", (0, 0)),
            tag=1,
            z=1,
        ),
        node(sprite(f"{ZONE}/board.png", (0, 0)), tag=2, z=0),
        at=(568, 311),
        name="sides",
        during=turn("Appear") | turn("Disappear"),
    ),
    timelines=[timeline("Appear", 1), timeline("Disappear", 1)],
)
LIGHT = layout(
    "On the sector that has won.",
    node(
        *(sprite(f"{ZONE}/wedge.png", (0, 0), anchor=(0.5, 0), tag=sector + 1) for sector in range(16)),
        tag=1,
        visible=False,
        during={"Default Timeline": {"visible": [(round(i * 0.22, 2), i % 2 == 0) for i in range(9)] + [(2, False)]}},
    ),
    size=(0, 0),
    timelines=[timeline("Default Timeline", 2.2)],
)
RIM = layout(
    "Lamps around the wheel.",
    sprite(f"{ZONE}/rim.png", (0, 0)),
    *(
        sprite(
            f"{ZONE}/rim_{part}.png",
            (0, 0),
            visible=part == 0,
            during={"Default Timeline": {"visible": [(0, part == 0), (0.3, part == 1)]}},
        )
        for part in (0, 1)
    ),
    size=(0, 0),
    timelines=[timeline("Default Timeline", 0.6, next="Default Timeline")],
)
RAYS = layout(
    "Behind what a spin has won.",
    sprite(
        "rays.png",
        (0, 0),
        scale=0,
        during={
            "Default Timeline": {
                "scale": [(0, 0), (0.4, 1, "sineOut"), (2, 1), (2.3, 0, "sineIn")],
                "rotation": [(0, 0), (2.3, 60)],
            }
        },
    ),
    size=(0, 0),
    timelines=[timeline("Default Timeline", 2.3)],
)


def comes(seconds):
    return {"scale": [(0, 0), (0.35, 1, "backOut 2"), (seconds - 0.3, 1), (seconds, 0, "sineIn")]}


SHOWN = {"Big": comes(2.6), "Small": comes(2.8), "Lose": comes(1.9)}
PRIZE = layout(
    "What a spin has won.",
    node(
        plate((430, 96), (0, 0)),
        label("", 44, (0, 2), GOLD, font=TITLE, stroke=4, name="prize"),
        scale=0,
        during=SHOWN,
        name="board",
    ),
    size=(0, 0),
    timelines=[timeline("Big", 2.6), timeline("Small", 2.8), timeline("Lose", 1.9)],
)


def numbers():
    """Of the sectors, on the wheel."""
    return node(
        *(
            node(
                label("", 25, (0, 146), "#ffffff", stroke=3, tag=1),
                tag=sector + 1,
                rotation=round((sector - 0.5) * 22.5, 2),
            )
            for sector in range(16)
        )
    )


WHEEL = page(
    include(f"{ZONE}_rim.ccbi", AXIS, name="WheelLayer"),
    node(
        sprite(f"{ZONE}/wheel.png", (0, 0)),
        node(numbers(), name="WheelSectorLabelsContainer"),
        include(f"{ZONE}_light.ccbi", (0, 0), name="light"),
        at=AXIS,
        name="WheelNode",
    ),
    sprite(f"{ZONE}/needle.png", (AXIS[0], AXIS[1] + 224), anchor=(0.5, 0.86), name="ArrowSprite"),
    label("zodizu3duvev_total", 20, (274, 400), CREAM, name="TotalWinStaticLabel"),
    label("0", 30, (274, 366), GOLD, tag=5000),
    label("", 20, (862, 386), CREAM, width=150, name="FreeSpinsLabel"),
    include(f"{ZONE}_rays.ccbi", AXIS, name="WinAnimationNode"),
    include(f"{ZONE}_prize.ccbi", AXIS, name="WinAnimationLabelLayer"),
)
HELLO = page(
    plate((640, 300), (568, 320)),
    node(
        title("zodizu3duvev_one_title", (568, 388), size=56),
        label("zodizu3duvev_one_rules", 26, (568, 296), width=540),
        name="OneBonusLabelsContainer",
        visible=False,
    ),
    node(
        title("zodizu3duvev_big_title", (568, 412), size=56),
        label("zodizu3duvev_big_rules", 25, (568, 334), width=560),
        name="BigBonusLabelsContainer",
        visible=False,
    ),
    menu(
        Node("SpriteMenuItem", normal="plate.png", anchor=(0.5, 0.5), position=(568, 236), scale=1.15, tag=5100),
        tag=1,
        name="ButtonStartMenu",
        visible=False,
    ),
    label("START", 30, (568, 238), name="StartLabel", visible=False),
)
BONUS = layout(
    "The wheel. Its pages are the city, the machine that turns over, the welcome, the wheel and the summary.",
    scene_page(f"{ZONE}_scene.png"),
    board_page(f"{ZONE}_flip.ccbi"),
    HELLO,
    WHEEL,
    SUMMARY,
)
PATHS = {
    name: WHEEL.path(name)
    for name in (
        "WheelNode",
        "ArrowSprite",
        "WheelLayer",
        "WinAnimationNode",
        "WinAnimationLabelLayer",
        "FreeSpinsLabel",
        "TotalWinStaticLabel",
        "WheelSectorLabelsContainer",
    )
}
PATHS |= {
    name: HELLO.path(name)
    for name in ("BigBonusLabelsContainer", "OneBonusLabelsContainer", "ButtonStartMenu", "StartLabel")
}
PATHS |= {
    "WinAnimationLabel": f'{WHEEL.path("WinAnimationLabelLayer")},{PRIZE.root.path("prize")}',
    "SectorWinAnimationContainer": f'{WHEEL.path("light")},1',
    "BackToGameButton": "1,5200",
    "MockSlotMachineIconsContainer": f'1,{FLIP.root.path("icons")}',
    "MockSlotMachineAnimationContainer": f'1,{FLIP.root.path("sides")}',
}


def board():
    """The machine's back; 800 × 470."""
    lamps = [(x, y) for x in range(30, 790, 37) for y in (18, 452)] + [
        (x, y) for y in range(55, 440, 36) for x in (18, 782)
    ]
    return (
        gradients(back=("#8c1c5c", "#4c0c44", "#24042c"))
        + rounded(4, 4, 792, 462, 30, "url(#gold)", "#2a0c04", 6)
        + rounded(32, 32, 736, 406, 18, "url(#back)", "#2a0c04", 5)
        + '<clipPath id="in"><rect x="34" y="34" width="732" height="402" rx="16"/></clipPath><g clip-path="url(#in)">'
        + sunbeams(400, 230, 600, 24, wide=0.13, color="#fff", opacity=0.07)
        + "</g>"
        + "".join(circle(x, y, 7, "url(#bulbOn)", "#5d2a04", 2.4) for x, y in lamps)
    )


RING = [
    (round(222 + 208 * math.sin(a), 1), round(222 - 208 * math.cos(a), 1))
    for a in (math.tau * i / 28 for i in range(28))
]


def rim():
    return (
        circle(222, 222, 208, "none", "#2a0c04", 30)
        + circle(222, 222, 208, "none", "#c01a4c", 22)
        + circle(222, 222, 197, "none", "url(#gold)", 3)
        + circle(222, 222, 219, "none", "url(#gold)", 3)
        + bulbs(RING)
    )


def needle():
    """54 × 84; it turns around its upper end."""
    return (
        gradients(blade=("#ffb0a0", "#e8142c", "#7b0010"))
        + shape("M27,80 L7,20 Q6,4 27,4 Q48,4 47,20 Z", "url(#blade)", "#4a0008", 5)
        + circle(27, 20, 9, "url(#gold)", "#4a1f04", 3)
        + curve("M15,26 L24,58", "#fff", 4, 0.6)
    )


def beam_of_light():
    """80 × 180: over a sector that has won."""
    return wedge(40, 179, 179, -11.25, 11.25, "#fff6a8", 0).replace("/>", ' opacity="0.75"/>')


WEIGHTS = {0: 3, 5: 4, 100: 1, 250: 0.4}


def wheel_step(**more):
    return [
        {
            "Decision": "Pick",
            **more,
            "Options": [
                option(i + 1, "Multiplier", value, WEIGHTS.get(value, 2), name=f"7777ZevevOption1-{i + 1}")
                for i, value in enumerate(VALUES)
            ],
        }
    ]


# ---- The game


class Classic(Game):
    """Without a wild card and free spins of the reels: there are free spins of the wheel."""

    def symbols(self):
        found = super().symbols() | {"FreeSpins": lambda: medal(self, spins, "FREE", "SPINS")}
        return {name: draw for name, draw in found.items() if name != "WildCard"}

    def moving(self):
        return []


NAMES = {
    "Icon7": "White7",
    "Icon6": "Blue7",
    "Icon5": "Black7",
    "Icon4": "3Bar",
    "Icon3": "2Bar",
    "Icon2": "1Bar",
    "Icon1": "Cherry",
    "Bonus": "777ZevevWheel",
    "FreeSpins": "777ZevevFreeSpins",
}
BURSTS = {"burst": ("#ffe27a", "#e0501c"), "wheel_burst": ("#8cf0ff", "#2c3ce0")}
TEXTS = {
    "total": "TOTAL WIN",
    "sign": "Three wheels spin for prizes!",
    "one_title": "Spin the wheel!",
    "one_rules": "What the needle points at is yours. Good luck!",
    "big_title": "Free wheel spins!",
    "big_rules": "The wheel turns five times, and all that it brings is yours.",
    "Bonus_Game_FreeSpinsFormat": "SPINS LEFT\n%d",
    "bonus_ZeroWin": "No luck this time!",
}
PRICES = {"Icon1": [1, 3, 8], "Icon2": [0, 0, 15], "Icon3": [0, 0, 22], "Icon4": [0, 0, 30]}
GAME = Classic(
    "777Zevev",
    "Wheel of Sevens",
    ("#ffe9a0", "#c01a4c", "#2c0430"),
    [
        single("sevenWhite", "#ffffff", "#e4ecf8", "#94a4c4"),
        single("sevenBlue", "#d5fbff", "#2f9ce8", "#0a3f9c"),
        single("sevenBlack", "#8c84a4", "#2c2438", "#08040c"),
        lambda: bars(3, "barRed", "#ff7b8b", "#c2102c"),
        lambda: bars(2, "barGreen", "#5cd07a", "#0c6a32"),
        lambda: bars(1, "barBlue", "#5aa8ff", "#123f9c"),
        cherries,
    ],
    letters=0,
    wild=small_wheel,
    bonus=small_wheel,
    scene=strip,
    icon=small_wheel,
    names=NAMES,
    machine=Machine(
        reels=3,
        rows=3,
        lines=[[1, 1, 1], [0, 0, 0], [2, 2, 2], [0, 1, 2], [2, 1, 0]],
        box=PHONE,
        tablet=TABLET,
        draws_lines=True,
        front=front,
        behind=behind,
    ),
    pictures={
        f"{ZONE}/glass.png": (510, 363, glass),
        f"{ZONE}/pillar.png": (44, 408, pillar),
        f"{ZONE}/beam.png": (590, 40, beam),
        f"{ZONE}/wheel.png": (400, 400, wheel),
        f"{ZONE}/rim.png": (444, 444, rim),
        f"{ZONE}/needle.png": (54, 84, needle),
        f"{ZONE}/wedge.png": (80, 180, beam_of_light),
        f"{ZONE}/board.png": (800, 470, board),
    }
    | {
        f"{ZONE}/{name}_{part}.png": (*size, lambda places=places, part=part: bulbs(places, part))
        for name, size, places in (("pillar", (44, 408), COLUMN), ("beam", (590, 40), ROW), ("rim", (444, 444), RING))
        for part in (0, 1)
    }
    | {
        f"{ZONE}/{name}/{part + 1:02}.png": (170, 121, lambda part=part, colors=colors: burst(part, colors))
        for name, colors in BURSTS.items()
        for part in range(4)
    }
    | {f"icons/{name}.png": f"{ZONE}/{name}.png" for name in NAMES.values()},
    files={
        "pillar.ccbi": lights("Lights beside the reels", "pillar", (44, 408)),
        "beam.ccbi": lights("Lights above the reels", "beam", (590, 40)),
        "bonus.ccbi": BONUS,
        "flip.ccbi": FLIP,
        "light.ccbi": LIGHT,
        "rim.ccbi": RIM,
        "rays.ccbi": RAYS,
        "prize.ccbi": PRIZE,
    },
    texts={f"{ZONE}_{key}": words for key, words in TEXTS.items()},
    settings={
        "Game": {
            "SlotMachine": {
                "IconNames": list(NAMES.values()),
                "HighIconPayRules": ["White7", "Blue7", "Black7"],
                "ShouldRemoveSpecialWinningLines": True,
                "GoingCrazyActivatingPayRules": ["Bonus"],
                "LeftWinAnimationUpdateCCBTagPath": str(LEFT),
                "RightWinAnimationUpdateCCBTagPath": str(RIGHT),
                "TopWinAnimationUpdateCCBTagPath": str(TOP),
                "WinUpdateCCBTimeline": "Win",
                "LineDrawerFrameBlinkCount": 0,
                "LineBackgroundDrawerFrameName": f"frames:4, frameRate:8 @ size:(170*121) @{ZONE}/burst/%02d.png",
                "LineBonusBackgroundDrawerFrameName": (
                    f"frames:4, frameRate:8 @ size:(170*121) @{ZONE}/wheel_burst/%02d.png"
                ),
                "LogoHintContainer": {"LogoHintsPanelTagPath": str(LOGOS), "LogoContainerTag": LOGO},
            },
            "Popup": {"PublishCoupons": {"FreeSpinsBonusShareCouponName": "WheelFreeSpins"}},
            "Audio": {"sound for icon win": f"{ZONE}_icon_%d.wav"},
        },
        "Bonus": {
            "Wheel": {"TagPaths": PATHS},
            "Timelines": {
                "BonusDefaultTimeline": "Default Timeline",
                "BonusAppearTimeline": "Appear",
                "BonusDisappearTimeline": "Disappear",
                "BonusWinInBigBonusTimeline": "Big",
                "BonusWinInSmallBonusTimeline": "Small",
                "BonusLoseTimeline": "Lose",
            },
        },
    },
    bonus_steps={"": wheel_step(), "_free_spins": wheel_step(Repeat=5)},
    weights={"Icon5": 5, "Icon6": 3.8, "Icon7": 3},
    server={
        "Symbols": (
            {"WildCard": None, "Scatter": None}
            | {
                icon: {"PayRule": name} | ({"Pays": PRICES[icon]} if icon in PRICES else {})
                for icon, name in NAMES.items()
                if icon.startswith("Icon")
            }
            | {"FreeSpins": {"Name": NAMES["FreeSpins"], "Weight": 2, "Needed": 3, "Feature": "WheelSpins"}}
        ),
        "Features": {
            "WheelSpins": {"Kind": "Bonus", "Symbol": "FreeSpins", "Symbols": 3, "Game": f"{ZONE}_free_spins"}
        },
    },
    sounds={
        f"{ZONE}_icon_{number}.wav": file
        for number, file in enumerate(
            (
                "slots_win.wav",
                "slots_win.wav",
                "DB_winning_line.wav",
                "DB_sparkle_animation.wav",
                "SB_collect.wav",
                "Coins_Credited.wav",
                "Gift_Free_Rounds.wav",
                "DB_button.wav",
                "DB_winning_line.wav",
                "slots_win.wav",
            ),
            1,
        )
    }
    | {
        f"{ZONE}_sfx_MainGame_{name}.wav": file
        for name, file in (
            ("SpinStartSnd", "SB_startspin.wav"),
            ("winningEffect", "slots_win.wav"),
            ("WinScatterSnd", "Gift_Free_Rounds.wav"),
        )
    }
    | {
        f"{ZONE}_sfx_Bonus_Wheel{name}.wav": file
        for name, file in (
            ("TransSnd", "SB_enter.wav"),
            ("StartPopSnd", "Gift_Free_Rounds.wav"),
            ("StartSnd", "QZ_startspin.wav"),
            ("StopSnd", "slots_wheel.wav"),
            ("WinSnd", "QZ_congrats.wav"),
            ("LooseSnd", "DB_stop_daily_bonus.wav"),
            ("EndPopSnd", "Gift_Level_Up.wav"),
            ("BAck2SlotSnd", "SB_enter.wav"),
        )
    }
    | {f"{ZONE}_BonusBackgroundSnd.mp3": "Music/bonus_game.ogg"},
    rules=(
        ("Bonus", "Three wheels anywhere turn the machine over: spin its prize wheel!"),
        ("FreeSpins", "Three of them anywhere bring five spins of the wheel."),
        ("Icon1", "Cherries pay from the first one on."),
    ),
)
