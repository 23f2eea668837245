"""Sharpshooter Belle: a cowgirl beside the reels shoots symbols wild. The bonus game is a robbery."""
import math

from classic_kit import ClassicGame, film, repeated, spread
from control_bars import bar_with
from draw import at, bell, rounded, shape, star
from game_files import Machine, option
from layouts import (
    CREAM,
    GOLD,
    MIDDLE,
    TITLE,
    Node,
    appear,
    include,
    label,
    layout,
    menu,
    node,
    page,
    plate,
    scene_page,
    sprite,
    summary,
    timeline,
    welcome,
)
from motifs import around, circle, curve, ellipse, figures, on_circle, people, scenery, treasures
from motifs.people import person
from sheets import alone, gradients
from signs import rounds_at
from slot_kit import called

ZONE = "rurovevurodi"
COLORS = "#ffd88c", "#c8602c", "#3c140c"
INK = "#24100c"
CELL = 166, 153


# ---- Symbols


def teller(draw=person):
    return draw(
        lady=False,
        hair="slick",
        color="brown",
        eyes="#4a7a3c",
        wears="vest",
        cloth=("#8cb4a0", "#3c6c58", "#143428"),
        glasses="#6b3300",
        moustache="long",
        brows=("kind", "raised"),
        mouth="smile",
        before=curve("M30,44 Q65,24 100,44", "#2c9c5a", 9),
    )


def black_girl():
    return person(
        skin="dark",
        hair="curly",
        color="black",
        eyes="#8a5a1c",
        wears="gown",
        cloth=("#ffe27a", "#e8941c", "#8c4404"),
        edge="#4a2004",
        earrings="gold",
        necklace="redBall",
        lips=("#e0506a", "#a01c3c", "#50081c"),
        mouth="lips",
        turn=-0.5,
        tilt=-3,
    )


def redhead():
    return person(
        hair="wavy",
        color="red",
        eyes="#2a9c5a",
        wears="gown",
        cloth=("#c8ffb0", "#3c9c4c", "#0c4c24"),
        edge="#06280f",
        hat="bow",
        felt=("#8ce08c", "#2c8c3c", "#0c4420"),
        necklace="pearls",
        lids="sly",
        turn=0.5,
        tilt=4,
    )


def revolver():
    """It points to the left; 130 × 130."""
    return gradients(steel=("#ffffff", "#a8b4cc", "#4a5674"), wood=("#d8904c", "#8c4a1c", "#4a2008")) + (
        '<g transform="rotate(12 65 65)">'
        + shape("M4,42 H78 V58 H4 Z", "url(#steel)", INK, 4.6)
        + shape("M6,36 H14 V42 H6 Z", "url(#steel)", INK, 3.4)
        + rounded(50, 38, 32, 28, 7, "url(#steel)", INK, 4.6)
        + curve("M58,40 V64 M66,40 V64 M74,40 V64", INK, 3, 0.7)
        + shape("M78,40 H100 Q116,52 122,96 Q110,106 98,100 Q94,78 80,68 Z", "url(#wood)", INK, 4.6)
        + shape("M94,40 L106,28 L110,36 L102,46 Z", "url(#steel)", INK, 3.6)
        + curve("M62,68 Q62,84 78,82 Q84,80 82,70", INK, 8)
        + curve("M62,68 Q62,84 78,82 Q84,80 82,70", "#a8b4cc", 3.4)
        + curve("M10,46 H46", "#fff", 4, 0.9)
        + circle(106, 76, 4, "url(#gold)", INK, 2)
        + "</g>"
    )


def wanted():
    """A poster."""
    return gradients(paper=("#fff2c8", "#ecc888", "#b8803c")) + (
        shape("M18,8 L110,4 L116,60 L112,124 L60,120 L14,126 L18,66 Z", "url(#paper)", INK, 4.4)
        + curve("M34,24 H96", INK, 8)
        + rounded(36, 38, 58, 52, 3, "#fff8e0", INK, 3.4)
        + at(65, 62, 0.36, people.cowgirl())
        + curve("M36,102 H94 M46,112 H84", INK, 5, 0.8)
    )


# ---- The cowgirl, 260 × 340; she looks to the reels at her left


def belle(left="hip", right="hip", gun=None, shot=0.0, lean=0, hop=0):
    """She shoots with the left hand in the picture; the gun is turned by degrees."""
    held = ""
    if gun is not None:
        flash = shape(star(-66, -17, 22 + 22 * shot, 10, 9), "#ffe27a", "#ff7a1c", 4) + circle(-66, -17, 11, "#fff")
        held = (
            f'<g transform="rotate({gun}) translate(-6 0)">'
            + (flash if shot else "")
            + f'<g transform="scale(0.56) translate(-98 -80)">{alone(revolver())}</g></g>'
        )
    drawn = people.cowgirl(
        lambda **look: figures.standing((left, right), (held, ""), **look | {"turn": -0.6, "tilt": lean}, shadow=False)
    )
    return ellipse(155, 328, 58, 9, "#000", opacity=0.3) + figures.placed(155, 328 - hop, 0.8, drawn)


SIZE = 260, 340
AIMS = 74, 94, "fist"
IDLES = {
    "itsHot": (13, [belle("hip", (58, 152 + 16 * i, "open"), lean=3 * (-1) ** i) for i in range(2)]),
    "standWithGun": (25, [belle((34, 96, "fist"), gun=turn) for turn in (60, 150, 240, 330, 420)]),
    "waiting": (13, [belle("hip", "down", lean=lean) for lean in (-4, 0, 4, 0)]),
}
DRAWS = [
    belle(),
    belle((16, 6, "fist"), gun=-80),
    belle((44, 52, "fist"), gun=-34),
    belle(AIMS, gun=0),
    belle(AIMS, gun=0, shot=1),
    belle((72, 110, "fist"), gun=24, shot=0.3),
    belle(AIMS, gun=0),
]
WINS = [belle("cheer", "cheer", hop=hop, lean=lean) for hop, lean in ((0, -3), (7, 0), (12, 3), (5, 0))]


def girl(folder, frames, steps, drawings):
    """All frames, from 1 on, by the drawing that each has."""
    return spread(
        f"{ZONE}/{folder}/%04d.png",
        1,
        [steps[min(len(steps) - 1, frame * len(steps) // frames)] for frame in range(frames)],
        [(*SIZE, lambda body=body: body) for body in drawings],
        whole=True,
    )


def girls():
    found = {}
    for folder, (frames, drawings) in IDLES.items():
        found |= girl(folder, frames, range(len(drawings)), drawings)
    found |= girl("reelGun", 57, [0, 1, 2, 3, 3, 4, 5, 6, 3, 2, 1, 0], DRAWS)
    shots = [0, 1, 2, 3] + [4, 5, 6] * 5 + [3, 2, 1, 0]
    names = {
        step: f"{ZONE}/reelGun/{1 + [0, 1, 2, 3, 3, 4, 5, 6].index(step) * 57 // 12 + (1 if step else 0):04}.png"
        for step in range(7)
    }
    found |= {f"{ZONE}/shooting/{frame + 1:04}.png": names[shots[frame * len(shots) // 111]] for frame in range(111)}
    return found | girl("win", 30, [0, 1, 2, 3, 0, 1, 2, 3], WINS)


# ---- Over the cells


def shot_wild(step):
    """A bullet hits, the picture breaks, and the poster behind it says wild; 166 × 153."""
    if step < 4:
        cracks = "".join(
            curve(f"M83,76 L{on_circle(83, 76, (24 * step, 22 * step), a, 0)}", "#fff", 3.4)
            for a in (math.tau * (i + 0.3 * (i % 2)) / 9 for i in range(9))
        )
        return (
            cracks + shape(star(83, 76, 34 - 5 * step, 12, 10), "#ffe27a", "#ff7a1c", 4) + circle(83, 76, 8 + step, INK)
        )
    size = min(1.12, 0.5 + 0.12 * (step - 4)) if step < 10 else 1.08 - 0.02 * (step - 10)
    return circle(83, 76, 74, "url(#glow)") + at(83, 76, size, GAME.symbols()["WildCard"]())


def chain(part):
    """A lasso around a cell; 295 × 280."""
    inner = 'x="62" y="60" width="171" height="160" rx="20" fill="none"'
    return (
        f'<rect {inner} stroke="{INK}" stroke-width="15"/><rect {inner} stroke="#d89a4c" stroke-width="9"/>'
        f'<rect {inner} stroke="#ffe8b0" stroke-width="9" stroke-dasharray="7 12"'
        f' stroke-dashoffset="{-19 * part:.1f}"/>'
        + circle(233, 214, 13, "#d89a4c", INK, 5)
        + curve(f"M240,222 Q{262 + 6 * math.sin(math.tau * part):.0f},236 252,262", INK, 12)
        + curve(f"M240,222 Q{262 + 6 * math.sin(math.tau * part):.0f},236 252,262", "#d89a4c", 6)
    )


def crazy(step):
    """Fuses burn around a reel; 238 × 525."""
    sparks = "".join(
        shape(star(x, (y + step * 44) % 500 + 12, 15 - 4 * (i % 2), 5, 8), "#fff6c0", "#ff7a1c", 3)
        for i, y in enumerate(range(0, 500, 130))
        for x in (28, 210)
    )
    return (
        rounded(28, 26, 182, 473, 14, "none", "#ff7a1c", 19, opacity=0.4)
        + rounded(28, 26, 182, 473, 14, "none", "#8c4a1c", 11)
        + rounded(28, 26, 182, 473, 14, "none", "#ffd84a", 4)
        + sparks
    )


def glow(step):
    """Around the field of the win; 250 × 64."""
    light = 0.35 + 0.6 * math.sin(math.pi * step / 5) ** 2
    return (
        f'<g opacity="{light:.2f}">'
        + rounded(8, 8, 234, 48, 24, "none", "#ffb02c", 13)
        + rounded(8, 8, 234, 48, 24, "none", "#fff6c0", 5)
        + "</g>"
    )


def tumbleweed():
    return "".join(
        ellipse(
            65, 65, 52 - 4 * (i % 3), 26 + 4 * (i % 4), "none", ("#8c5a24", "#c8904c", "#6b3c14")[i % 3], 5, turn=i * 26
        )
        for i in range(7)
    ) + circle(65, 65, 52, "none", "#5c300c", 5)


# ---- Scenes


def saloon_street(game=None):
    """The town at dusk."""
    bank = (
        rounded(24, 250, 230, 240, 3, "#c88850", INK, 5)
        + shape("M10,262 L24,208 H254 L268,262 Z", "#8c4a24", INK, 5)
        + rounded(58, 160, 160, 56, 5, "#f0c888", INK, 5)
        + "".join(scenery.window_(x, 300, 40, 56) for x in (54, 184))
        + rounded(112, 370, 54, 120, 3, "#5c2c14", INK, 5)
        + at(138, 188, 0.36, treasures.money_bag())
    )
    saloon = (
        rounded(880, 250, 236, 240, 3, "#b8606c", INK, 5)
        + shape("M866,262 L880,214 H1116 L1130,262 Z", "#74303c", INK, 5)
        + rounded(918, 166, 160, 56, 5, "#f4d8a0", INK, 5)
        + "".join(scenery.window_(x, 300, 40, 56) for x in (910, 1046))
        + rounded(968, 380, 62, 110, 3, "#3c1c10", INK, 5)
        + shape("M968,400 L996,396 V462 L968,466 Z M1030,400 L1002,396 V462 L1030,466 Z", "#d8904c", INK, 4)
        + at(998, 194, 0.36, treasures.horseshoe())
    )
    return scenery.frontier() + bank + saloon + scenery.hills(492, ("#f5c07c", "#c87438", "#743410"), 2, 6)


def hall(game=None):
    """Inside the bank: the vault's door between lamps."""
    wall = (
        gradients(
            paper=("#8c4a34", "#6c2c20"),
            wood=("#a8622c", "#5c2c10"),
            door=("#e4ecfc", "#98a4c0", "#4c5878"),
            light=("#fff6c0", "#f0a83c"),
        )
        + '<rect width="1136" height="640" fill="url(#paper)"/>'
        + "".join(
            f'<rect x="{x}" width="30" height="400" fill="#a85c40" opacity="0.4"/>'
            + shape(f"M{x + 44},{y} l7,10 l-7,10 l-7,-10 Z", "#d89a5c", "none", 0, opacity=0.5)
            for x in range(0, 1136, 60)
            for y in range(70 + x // 60 % 2 * 30, 400, 60)
        )
        + '<rect y="392" width="1136" height="100" fill="url(#wood)"/>'
        + "".join(rounded(x, 412, 94, 62, 4, "none", "#3c1808", 5) for x in range(8, 1136, 112))
        + curve("M0,392 H1136", INK, 9)
        + curve("M0,388 H1136", "#d8904c", 4)
    )
    vault = (
        circle(568, 262, 196, "#3c465e", INK, 8)
        + circle(568, 262, 170, "url(#door)", INK, 6)
        + circle(568, 262, 124, "url(#door)", INK, 6)
        + circle(568, 262, 104, "none", "#5c6884", 4)
        + "".join(
            circle(round(x, 1), round(y, 1), 10, "url(#gold)", INK, 3)
            for x, y in around(568, 262, 147, 12, math.pi / 12)
        )
        + "".join(
            curve(f"M568,262 L{on_circle(568, 262, 74, a, 0)}", INK, 19)
            + curve(f"M568,262 L{on_circle(568, 262, 74, a, 0)}", "#f0b02c", 10)
            + circle(round(568 + 78 * math.cos(a), 1), round(262 + 78 * math.sin(a), 1), 12, "url(#gold)", INK, 4)
            for a in (math.tau * (i + 0.3) / 5 for i in range(5))
        )
        + circle(568, 262, 26, "url(#gold)", INK, 5)
        + curve("M430,190 Q470,120 548,106", "#fff", 10, 0.6)
    )
    lamps = "".join(
        circle(x, 206, 90, "url(#glow)", opacity=0.6)
        + curve(f"M{x},250 V292 M{x - 18},292 H{x + 18}", INK, 10)
        + curve(f"M{x},250 V290", "#ffd84a", 4)
        + shape(f"M{x - 26},196 Q{x},168 {x + 26},196 L{x + 18},250 H{x - 18} Z", "url(#light)", INK, 5)
        for x in (236, 900)
    )
    floor = (
        '<rect y="492" width="1136" height="148" fill="#7c4020"/>'
        + "".join(curve(f"M{x},492 L{568 + (x - 568) * 1.9:.0f},640", "#4a200c", 4, 0.7) for x in range(20, 1136, 78))
        + curve("M0,492 H1136", INK, 8)
        + ellipse(568, 566, 400, 54, "#c87a48", opacity=0.35)
    )
    return wall + vault + lamps + floor + at(196, 500, 1, treasures.money_bag()) + at(944, 500, 1, treasures.barrel())


def counter():
    """What the tellers stand behind, 1136 × 250."""
    panels = "".join(
        rounded(x, 66, 124, 110, 8, "url(#inner)", INK, 4) + curve(f"M{x + 10},76 H{x + 114}", "#ffc88c", 3, 0.5)
        for x in range(14, 1136, 142)
    )
    return (
        gradients(front=("#a85c2c", "#5c2c10"), inner=("#74380f", "#8c4a20"), top=("#f0b070", "#b86c30"))
        + '<g transform="translate(0 50)"><rect y="40" width="1136" height="160" fill="url(#front)"/>'
        + panels
        + shape("M0,16 H1136 V48 H0 Z", "url(#top)", INK, 5)
        + curve("M0,24 H1136", "#fff", 4, 0.5)
        + curve("M0,54 H1136", "#ffd84a", 4)
        + "</g>"
        + at(460, 40, 0.5, treasures.money_bag())
        + at(676, 46, 0.44, bell())
        + "".join(
            ellipse(x, 66 - 7 * i, 19, 7, "#ffd84a", "#6b3300", 2.6)
            for x, count in ((246, 3), (284, 5), (850, 5), (888, 2))
            for i in range(count)
        )
    )


def key():
    """In a teller's hand."""
    return (
        circle(0, 30, 10, "none", "#5d2a04", 11)
        + curve("M0,18 V-34 M0,-32 H15 M0,-20 H12", "#5d2a04", 11)
        + circle(0, 30, 10, "none", "#ffd84a", 5)
        + curve("M0,18 V-34 M0,-32 H15 M0,-20 H12", "#ffd84a", 5)
    )


def at_work(who, *arms):
    """A teller from the hat to the waist, 220 × 270."""
    drawn = who(lambda **look: figures.standing(arms, (key(), ""), **look, shadow=False))
    return f'<g transform="translate(-10 -22)">{drawn}</g>'


# ---- Beside and above the reels

BOXES = {"phone": (152, 105, 830, 459), "tablet": (96, 150, 830, 459)}
GIRL, GLOW, WEED, MESSAGE = 3527, 1120, 1245, 1246
PLACES = {"phone": ((1046, 290), 1.25), "tablet": ((955, 268), 0.8)}
AGAIN = layout(
    "More free spins.",
    node(
        plate((560, 96), (0, 0)),
        label("", 42, (0, 2), GOLD, font=TITLE, stroke=3, tag=1),
        tag=1,
        scale=0,
        during={"Rescatter Timeline": {"scale": [(0, 0), (0.4, 1, "backOut 2"), (2, 1), (2.3, 0)]}},
    ),
    size=(0, 0),
    timelines=[timeline("Rescatter Timeline", 2.3)],
)
ROLLS = layout(
    "A tumbleweed crosses the street.",
    sprite(
        f"{ZONE}/tumbleweed.png",
        (-700, 0),
        scale=0.8,
        during={
            "Thumbleweed": {
                "position": [
                    (0, -700, 0),
                    (1, -350, 50, "sineOut"),
                    (2, 0, 0, "sineIn"),
                    (3, 350, 40, "sineOut"),
                    (4, 700, 0, "sineIn"),
                ],
                "rotation": [(0, 0), (4, 900)],
            }
        },
    ),
    size=(0, 0),
    timelines=[timeline("Thumbleweed", 4)],
)


BAR = bar_with(sprite(f"{ZONE}/winGlow/0000.png", (632, 42), scale=(0.88, 1), visible=False, tag=GLOW))


def sign(device):
    left, bottom, width, height = BOXES[device]
    return left + width / 2, bottom + height + 15


def front(device):
    x, y = sign(device)
    return [
        node(
            plate((430, 46), (0, 0)),
            label("Sharpshooter Belle", 31, (0, 1), GOLD, font=TITLE, stroke=3),
            at=(x, y),
            tag=92,
        ),
        sprite(f"{ZONE}/waiting/0001.png", PLACES[device][0], scale=PLACES[device][1], tag=GIRL),
        device == "tablet" and include(f"{ZONE}_rolls.ccbi", (512, 170), tag=WEED),
        include(f"{ZONE}_again.ccbi", (x, y - 240), tag=MESSAGE),
    ]


def rounds(device):
    """The display of free spins takes the place of the name."""
    return rounds_at(sign(device), (1136, 640) if device == "phone" else (1024, 768))


# ---- The bonus game: who tells, what is in the vault, and which horse is fast

REVEAL, LOCKED, ANEW = "Hat Timeline", "Lock Timeline", "Default Timeline"


def brick():
    """110 × 66."""
    return (
        gradients(bar=("#fffbc0", "#ffc41c", "#b86a04"))
        + shape("M18,8 H92 L106,56 H4 Z", "url(#bar)", INK, 5)
        + curve("M24,16 H86", "#fff", 5, 0.8)
        + curve("M22,44 H88", "#8c4a04", 4, 0.5)
    )


def item(about, picture, size, below=0, scale=1.0):
    """It shows its value in front of itself, or below."""
    gone = {
        REVEAL: {"color": [(0, "#ffffff"), (0.3, "#8c7c9c")]},
        LOCKED: {"color": [(0, "#5c506c")]},
        ANEW: {"color": [(0, "#ffffff")]},
    }
    return layout(
        f"{about}.",
        menu(
            Node(
                "SpriteMenuItem",
                normal=f"{ZONE}/{picture}.png",
                anchor=(0.5, 0.5),
                position=(0, 0),
                scale=scale,
                cascadeColor=True,
                tag=1,
                during=gone,
            ),
            tag=1,
        ),
        label(
            "",
            size,
            (0, below),
            GOLD,
            stroke=4,
            tag=2,
            scale=0,
            during={
                REVEAL: appear(),
                ANEW: {"scale": [(0, 0)]},
                LOCKED: {"scale": [(0, 0)]},
            },
        ),
        size=(0, 0),
        timelines=[timeline(REVEAL, 0.5), timeline(LOCKED, 0.1), timeline(ANEW, 0.1)],
    )


def stage(tag, *items, behind=None, before=None):
    return node(
        behind,
        node(*items, tag=1),
        before,
        plate((560, 46), (568, 66)),
        label("", 24, (568, 67), CREAM, tag=2),
        tag=tag,
    )


TELLERS = "teller", "lady_teller", "old_teller"
HORSES = "horse", "white_horse", "donkey"
BRICKS = [
    (568 + 122 * (i - (count - 1) / 2), 142 + 72 * row) for row, count in enumerate((5, 4, 3, 1)) for i in range(count)
]
COUNTERS = node(
    *(
        node(
            plate((190, 78), (0, 0)),
            label("0", 34, (0, -9), CREAM, tag=1),
            label("", 17, (0, 22), GOLD, tag=2),
            at=(x, 515),
            tag=tag,
        )
        for x, tag in ((250, 31), (568, 32), (886, 33))
    ),
    tag=300,
)
GAME_PAGE = page(
    stage(
        400,
        *(include(f"{ZONE}_{name}.ccbi", (568 + 268 * (i - 1), 352)) for i, name in enumerate(TELLERS)),
        before=sprite(f"{ZONE}/counter.png", (568, 123), scale=1.25),
    ),
    stage(500, *(include(f"{ZONE}_brick.ccbi", place) for place in BRICKS)),
    stage(
        600,
        *(include(f"{ZONE}_{name}.ccbi", (578 + 258 * (i - 1), 290)) for i, name in enumerate(HORSES)),
        behind=sprite(f"{ZONE}_scene.png", MIDDLE, scale=1.25),
    ),
    COUNTERS,
)
BONUS = layout(
    "The robbery. Its pages are the bank, the welcome, the three stages and the summary.",
    scene_page(f"{ZONE}_hall.png"),
    welcome(1),
    GAME_PAGE,
    page(*summary(4, 6, 7, 1).children, label("", 24, (568, 318), CREAM, tag=5)),
)
PRIZES = 1, 1, 2, 2, 3, 3, 4, 5, 5, 8, 10, 15, 20


def bank(number, ends):
    options = (
        [("Selection", lives) for lives in (3, 4, 5)]
        + [("Multiplier", prize * (1 + number)) for prize in PRIZES]
        + ends
    )
    return {
        "Decision": "Round",
        "Options": [option(100 * number + i + 1, kind, value) for i, (kind, value) in enumerate(options)],
    }


STEPS = [
    bank(number, [("RepeatBonus", 0), ("GameOver", 0), ("GameOver", 0)] if number < 3 else [("GameOver", 0)] * 3)
    for number in range(4)
]


# ---- The game

RULES = (
    ("Icon10", "Blonde"),
    ("Icon9", "Sheriff"),
    ("Icon8", "Redhead"),
    ("Icon7", "Black Girl"),
    ("Icon6", "Bank teller"),
)
SOUNDS = {
    "BonusWelcomeSnd": "Gift_Free_Rounds",
    "BonusTellerPickedSnd": "button_click",
    "BonusGoldenBrickPicked": "coins",
    "BonusChooseHorseEscape": "Gift_Free_Rounds",
    "BonusChooseHorseBonusOver": "SB_slot_bounce",
    "BonusSummarySnd": "Gift_Level_Up",
}
GAME = ClassicGame(
    "RuroveVurodi",
    "Sharpshooter Belle",
    COLORS,
    [people.cowgirl, people.sheriff, redhead, black_girl, teller],
    zone=ZONE,
    wild=revolver,
    scatter=wanted,
    bonus=treasures.money_bag,
    scene=saloon_street,
    icon=people.cowgirl,
    backgrounds={"hall": hall},
    icon_size=CELL,
    cell=CELL,
    letters=5,
    lines="lines/%04d.png",
    films={
        "Icon6": ("icon6/%04d.png", 1, 60),
        "Icon7": ("icon7/%04d.png", 1, 60),
        "Icon8": ("icon8/%04d.png", 1, 86),
        "Icon9": ("icon9/%04d.png", 1, 60),
        "Icon10": ("icon10/%04d.png", 1, 60),
        "WildCard": ("iconWild/%04d.png", 1, 39),
        "Bonus": ("iconBonus/%04d.png", 1, 50),
        "Scatter": ("iconFreeSpins/%04d.png", 1, 19),
    },
    room={"phone": (1120, 640)},
    machine=Machine(box=BOXES["phone"], tablet=BOXES["tablet"], draws_lines=True, front=front, display=rounds, bar=BAR),
    pictures=girls()
    | {
        f"{ZONE}/tumbleweed.png": (130, 130, tumbleweed),
        f"{ZONE}/brick.png": (110, 66, brick),
        f"{ZONE}/counter.png": (1136, 250, counter),
        f"{ZONE}/teller.png": (220, 270, lambda: at_work(teller, "hold", "hip")),
        f"{ZONE}/lady_teller.png": (220, 270, lambda: at_work(people.lady, "hold", "wave")),
        f"{ZONE}/old_teller.png": (220, 270, lambda: at_work(people.grandmother, "hold", "chest")),
    }
    | {
        f"{ZONE}/{name}.png": (300, 300, lambda look=look: figures.pony(**look))
        for name, look in zip(HORSES, (figures.BROWN, figures.WHITE, figures.DONKEY))
    }
    | repeated(f"{ZONE}/wild/%04d.png", 0, 52, [(*CELL, lambda i=i: shot_wild(i)) for i in range(13)])
    | repeated(f"{ZONE}/chain/%04d.png", 1, 47, [(295, 280, lambda i=i: chain(i / 5)) for i in range(5)])
    | repeated(f"{ZONE}/goingCrazy/%04d.png", 1, 13, [(238, 525, lambda i=i: crazy(i)) for i in range(3)])
    | repeated(f"{ZONE}/winGlow/%04d.png", 0, 51, [(250, 64, lambda i=i: glow(i)) for i in range(6)]),
    files={
        "bonus.ccbi": BONUS,
        "again.ccbi": AGAIN,
        "rolls.ccbi": ROLLS,
        "brick.ccbi": item("A gold brick", "brick", 30),
    }
    | {f"{name}.ccbi": item(f"The {name.replace('_', ' ')}", name, 76, -44, 1.25) for name in TELLERS}
    | {f"{name}.ccbi": item(f"The {name.replace('_', ' ')}", name, 34, -160, 0.95) for name in HORSES},
    bonus_steps=STEPS,
    settings={
        "Game": {
            "SlotMachine": {
                "Rescatter": {
                    "CCBTagPath": str(MESSAGE),
                    "CCBLiesOnControlBar": True,
                    "MessageLabelTagPath": "1,1",
                    "TimelineName": "Rescatter Timeline",
                    "MessageFormatLocalizationKey": f"{ZONE}_rescatter",
                    "DelayTillHandled": 2.3,
                }
            },
            "Popup": {"MegaWin": {"CounterSoundFileName": "coins.wav"}},
            "Audio": {
                "sound for cawgirl reelgun": "firework_bang.wav",
                "sound for cawgirl shooting": "firework_bang.wav",
                "sound for wild card win": "QZ_congrats.wav",
            }
            | {f"sound for {rule}": "DB_winning_line.wav" for _, rule in RULES},
        }
    },
    sounds={f"{ZONE}_sfx_{name}.wav": f"{file}.wav" for name, file in SOUNDS.items()}
    | {f"{ZONE}_music_BonusMusic1.mp3": "Music/bonus_game.ogg"},
    texts={
        f"{ZONE}_rescatter": "%d more free spins!",
        "pick_bonus_title": "Hands up!",
        "pick_bonus_rules": "A teller gives you some picks in the vault. Then a fast horse takes you to the next bank.",
        f"{ZONE}_bonus_hud_totalwin": "TOTAL WIN",
        f"{ZONE}_bonus_hud_picksleft": "PICKS LEFT",
        f"{ZONE}_bonus_hud_rounds": "BANK",
        f"{ZONE}_bonus_hud_caption_tellers": "Ask a teller for the key!",
        f"{ZONE}_bonus_hud_caption_goldbricks": "Take the gold!",
        f"{ZONE}_bonus_hud_caption_horses": "Pick a horse for the escape!",
        f"{ZONE}_bonus_gameover_playagain": "ESCAPED!",
        f"{ZONE}_bonus_gameover_caught": "CAUGHT!",
    },
    weights={"WildCard": 4.05},
    server={
        "Symbols": called(RULES),
        "Features": {
            "Shots": {
                "Kind": "ChangingCells",
                "In": "FreeRounds",
                "Chance": 0.12,
                "Count": [2, 4],
                "Symbols": [f"Icon{i}" for i in range(1, 11)],
                "Into": "WildCard",
            }
        },
    },
    plays={"all": {"speed": 23}},
    look={
        "Title": 92,
        "Margins": {"Below": 28, "Above": 44},
        "Bonus": {"Seconds": 3.5},
        "Scatter": {"Seconds": 1.7},
        "FramesShowWithScatter": True,
        "Anticipation": {
            "StoppingGap": 3.2,
            "Foreground": film(f"{ZONE}/goingCrazy/%04d.png", speed=15),
            "ForegroundScale": (237.5 / 166, 525 / 459),
            "ShowsOnFollowingReels": True,
        },
        "Lines": {"Seconds": 1.5, "HideSymbolsBelow": True},
        "Foreground": {"Film": film(f"{ZONE}/chain/%04d.png", speed=30), "Size": (295, 280)},
        "WinValue": {
            "FontName": "Brandoll Thunderbirds Are GO!.ttf",
            "FontSize": 48,
            "Color": "FFCC00",
            "StrokeColor": "050505",
            "StrokeSize": 1.3,
        },
        "WinPopups": {"AreQuiet": True, "Mega": 2913, "Fade": 0},
        "Tablet": {"WinField": GLOW, "WinFilm": film(f"{ZONE}/winGlow/%04d.png", speed=50)},
    },
    rules=(
        ("WildCard", "Stands for every symbol but those on their signs."),
        (
            "Scatter",
            "Three of them anywhere bring eight free spins, and all wins are doubled. The cowgirl shoots symbols wild.",
        ),
        ("Bonus", "Three money bags anywhere lead to the bank."),
    ),
)
