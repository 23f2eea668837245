"""Genie's Wishes."""

from draw import at, headline, rounded, shape, star, symbol, text
from game_files import Machine, option, picks
from layouts import (
    CREAM,
    GOLD,
    MIDDLE,
    Node,
    appear,
    fade,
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
    stretched,
    summary,
    timeline,
    title,
    veil,
)
from motifs import animals, circle, curve, ellipse, people, scenery, shine, treasures
from sheets import gradients
from slot_kit import Game, blurred, white

ZONE = "zuzizozedur"
COLORS = "#ffb0f0", "#7a2ac8", "#24064c"
INK = "#24064c"


# ---- Symbols


def lady_genie():
    return people.person(
        skin="tanned",
        hair="long",
        color="black",
        eyes="#1ca86a",
        wears="gown",
        cloth=("#ff9ae0", "#d82ca0", "#6c0854"),
        edge="#3c0430",
        hat="tiara",
        necklace="blue",
        earrings="gold",
        lids="sly",
        lips=("#ff6a8c", "#c8204c", "#6c0420"),
        turn=0.5,
        tilt=-3,
    )


def sultan():
    return people.person(
        lady=False,
        skin="tanned",
        hair="bald",
        color="black",
        eyes="#5c3a14",
        wears="ermine",
        cloth=("#ff9a8a", "#d0203c", "#6c0018"),
        edge="#3c0410",
        hat="turban",
        felt=("#ffffff", "#c8f4e4", "#4cb8a0"),
        beard="full",
        brows=("kind", "bold"),
    )


def carpet():
    """It flies."""
    fringe = "".join(
        curve(f"M{14 + i * 5},{92 - i * 1.5:.1f} l-3,13", "#ffd84a", 3)
        + curve(f"M{76 + i * 5},{112 - i * 5.6:.1f} l2,13", "#ffd84a", 3)
        for i in range(9)
    )
    return gradients(weave=("#ff8a6a", "#d0203c", "#7a0a2c")) + symbol(
        fringe
        + shape(
            "M10,90 Q30,60 46,40 Q74,58 122,30 Q124,56 118,66 Q100,84 74,110 Q40,82 10,90 Z",
            "url(#weave)",
            "#3c0414",
            4.4,
        )
        + shape("M24,78 Q38,60 50,50 Q78,64 112,44 Q112,56 106,64 Q92,78 74,96 Q48,76 24,78 Z", "none", "#ffd84a", 4)
        + f'<path d="{star(70, 70, 15, 6, 8)}" fill="#ffd84a" stroke="#3c0414" stroke-width="2.4"/>'
        + curve("M4,112 Q22,104 40,112 M88,122 Q104,114 122,120", "#fff", 5, 0.7)
    )


def wish_lamp():
    """What the genie grants wishes for."""
    return gradients(smoke=("#e8d0ff", "#a85cf0", "#4c14a0")) + symbol(
        shape(star(65, 62, 64, 50, 16), "url(#gold)", "#5d2a04", 4)
        + circle(65, 60, 46, "#2c0a64", "#5d2a04", 3)
        + shape("M40,92 Q52,74 46,58 Q40,30 66,26 Q94,26 86,56 Q78,78 92,92 Z", "url(#smoke)", "#24044c", 3)
        + at(66, 52, 0.56, people.genie())
        + text(65, 118, 33, "WISH", "url(#gold)", "#3a0a52", 9)
    )


KEYS = {
    1: ("#fff0a0", "#f0a81c", "#8c4a04"),
    2: ("#ffb0b8", "#e8203c", "#7a0018"),
    3: ("#c0ffd0", "#1cb058", "#045c34"),
    4: ("#c0e4ff", "#2478f0", "#0a2c94"),
    5: ("#f0c8ff", "#a83cec", "#4c0a94"),
}


def key(number):
    """Each has a head of its own."""
    name = f"metal{number}"
    heads = {
        1: circle(44, 40, 27, f"url(#{name})", "#2c1404", 5) + circle(44, 40, 12, "#2c0a4c", "#2c1404", 4),
        2: shape("M44,70 Q8,44 18,22 Q32,6 44,24 Q56,6 70,22 Q80,44 44,70 Z", f"url(#{name})", "#2c1404", 5)
        + shape("M44,54 Q26,40 32,30 Q40,26 44,36 Q48,26 56,30 Q62,40 44,54 Z", "#2c0a4c", "#2c1404", 3),
        3: (
            "".join(circle(x, y, 15, f"url(#{name})", "#2c1404", 5) for x, y in ((26, 42), (62, 42), (44, 22)))
            + circle(44, 40, 14, f"url(#{name})", "none")
            + circle(44, 38, 7, "#2c0a4c")
        ),
        4: shape("M44,8 L76,40 L44,72 L12,40 Z", f"url(#{name})", "#2c1404", 5)
        + shape("M44,26 L58,40 L44,54 L30,40 Z", "#2c0a4c", "#2c1404", 3),
        5: shape(star(44, 40, 36, 18, 6), f"url(#{name})", "#2c1404", 5) + circle(44, 40, 10, "#2c0a4c", "#2c1404", 3),
    }
    shaft = shape(
        "M56,50 L66,40 L116,90 L122,84 L128,90 L112,106 L106,100 L110,96 L100,86 L90,96 L80,86 L90,76 Z",
        f"url(#{name})",
        "#2c1404",
        4.4,
    )
    return gradients(**{name: KEYS[number]}) + symbol(
        shaft + heads[number] + shine(32, 28, 7, 4) + treasures.sparkle((104, 30, 12), (24, 96, 9))
    )


class GenieGame(Game):
    def symbols(self):
        return super().symbols() | {"Wish": wish_lamp, "Cashback": lambda: key(1)}

    def moving(self):
        return super().moving() + ["Wish"]


# ---- The palace


def dome(x, base, size, colors=("#ffe9a0", "#f0a83c", "#a85414"), wall=("#f4e4ff", "#c8a4e8", "#8c64c0")):
    """On its tower, with lit windows."""
    body = (
        rounded(-44, 0, 88, 260, 4, "url(#wall)", INK, 4)
        + "".join(
            shape(f"M{a - 10},{b} V{b - 20} Q{a},{b - 38} {a + 10},{b - 20} V{b} Z", "#ffe27a", INK, 3)
            for a in (-20, 20)
            for b in (66, 136, 206)
        )
        + rounded(-52, -10, 104, 16, 5, "url(#wall)", INK, 4)
        + shape("M-44,-10 Q-74,-64 -30,-92 Q-8,-106 0,-140 Q8,-106 30,-92 Q74,-64 44,-10 Z", "url(#roof)", INK, 4)
        + curve("M-26,-22 Q-44,-60 -16,-86", "#fff", 6, 0.5)
        + shape("M0,-176 Q16,-166 12,-150 Q2,-142 -6,-152 Q4,-160 0,-176 Z", "url(#gold)", "#5d2a04", 3)
    )
    return scenery.alone(
        gradients(roof=colors, wall=wall) + f'<g transform="translate({x} {base}) scale({size})">{body}</g>'
    )


def palace(game):
    """Its towers stand beside the reels."""
    blue, pink = ("#a8e4ff", "#2c8ce0", "#143c8c"), ("#ffc0e4", "#e04ca8", "#7a1464")
    return (
        scenery.sky("magic", (568, 120))
        + dome(330, 420, 0.62, pink)
        + dome(800, 420, 0.62, blue)
        + dome(460, 440, 0.5)
        + dome(676, 440, 0.5)
        + scenery.hills(440, ("#c88cf0", "#7a3cb0"), 1, 14)
        + dome(70, 390, 1.05, blue)
        + dome(190, 430, 0.9)
        + dome(946, 430, 0.9, pink)
        + dome(1066, 390, 1.05)
        + scenery.hills(530, ("#ffe09a", "#e8a04c", "#a8582c"), 3, 12, 900)
        + at(170, 520, 0.6, treasures.chest())
        + at(966, 520, 0.6, treasures.coins())
    )


def chest(is_open):
    """150 × 130."""
    lid = shape("M10,46 Q16,2 75,0 Q134,2 140,46 Z", "url(#lid)", INK, 5)
    box = (
        rounded(12, 56, 126, 66, 8, "url(#wood)", INK, 5)
        + "".join(rounded(x, 56, 14, 66, 2, "url(#gold)", "#5d2a04", 3) for x in (24, 112))
        + rounded(60, 50, 30, 34, 6, "url(#gold)", "#5d2a04", 4)
        + circle(75, 64, 5, INK)
        + rounded(73, 64, 4, 12, 1, INK)
    )
    heap = "".join(
        ellipse(x, y, 15, 8, "url(#gold)", "#5d2a04", 3)
        for x, y in ((36, 52), (112, 52), (56, 44), (94, 44), (75, 36), (75, 50))
    )
    inside = (
        shape("M14,58 L24,8 H126 L136,58 Z", "#3c0a5c", INK, 5)
        + '<ellipse cx="75" cy="40" rx="70" ry="44" fill="url(#glow)"/>'
        + heap
    )
    return gradients(wood=("#c878f0", "#7a2ab0", "#3c0a6c"), lid=("#e8a8ff", "#9c3cd8", "#4c1084")) + symbol(
        (inside if is_open else f'<g transform="translate(0 10)">{lid}</g>') + box
    )


# ---- Before the reels: the chest with the player's coins, the game's name, and a genie who dances in free spins

PHONE, TABLET = (200, 130, 760, 363), (92, 140, 840, 401)
JACKPOT, GENIE, LOGO, COUNTER = 10, 11, 12, 30


def panel():
    """430 × 60."""
    return (
        gradients(board=COLORS)
        + rounded(40, 5, 387, 50, 25, "url(#board)", INK, 5)
        + rounded(44, 9, 379, 42, 21, "none", "url(#gold)", 3)
        + rounded(92, 14, 318, 32, 16, "#14042c", "url(#gold)", 3)
        + "".join(f'<path d="{star(x, 30, 7, 3, 4)}" fill="#ffe27a"/>' for x in (80, 418))
    )


OPENS = "Default Timeline"
CHEST = layout(
    "The chest opens for more coins.",
    sprite(
        "glow.png", scale=0, during={OPENS: {"scale": [(0, 0), (0.4, 1.6, "sineOut"), (1.2, 1.4), (1.6, 0, "sineIn")]}}
    ),
    sprite(f"{ZONE}/chest.png", scale=0.5, during={OPENS: {"visible": [(0, True), (0.2, False), (1.4, True)]}}),
    sprite(
        f"{ZONE}/chest_open.png",
        scale=0.5,
        visible=False,
        during={
            OPENS: {
                "visible": [(0, False), (0.2, True), (1.4, False)],
                "scale": [(0.2, 0.5), (0.4, 0.62, "backOut 2"), (1.4, 0.5)],
            }
        },
    ),
    size=(0, 0),
    timelines=[timeline(OPENS, 1.6)],
)
DANCE = {
    "Start": {
        "position": [
            (0, 0, 0),
            (1, 8, 26, "sineInOut"),
            (2, 0, 0, "sineInOut"),
            (3, -8, 26, "sineInOut"),
            (4, 0, 0, "sineInOut"),
        ],
        "rotation": [(0, -4), (2, 5, "sineInOut"), (4, -4, "sineInOut")],
    }
}
DANCER = layout(
    "The genie dances in free spins.",
    sprite("glow.png", scale=3),
    sprite(f"{ZONE}/dancer.png", during=DANCE),
    size=(0, 0),
    timelines=[timeline("Start", 4, next="Start")],
)
NIGHT = layout(
    "Night falls over the palace for free spins.",
    veil(
        "#0c0440",
        opacity=0,
        during={"Night": fade(0, 150, 1), "Day": fade(150, 0, 1)},
    ),
    *(
        sprite(
            "glow.png",
            at=(x, y),
            scale=0.4 + x % 3 * 0.2,
            opacity=0,
            during={"Night": fade(0, 255, 1), "Day": fade(255, 0, 1)},
        )
        for x, y in ((40, 520), (110, 430), (170, 540), (980, 530), (1040, 440), (1110, 520))
    ),
    timelines=[timeline("Night", 1), timeline("Day", 1)],
)


def dancer():
    """180 × 240."""
    return (
        gradients(smoke=("#c8f4ff", "#58b8f4", "#2458c0"))
        + symbol(
            shape(
                (
                    "M90,236 Q60,220 92,200 Q140,180 118,158 Q96,146 60,130 H120 Q152,160 136,186 Q122,206 100,214"
                    " Q88,222 90,236 Z"
                ),
                "url(#smoke)",
                "#0a2c66",
                4.4,
            )
        )
        + at(90, 78, 1.15, people.genie())
    )


def emblem(game):
    """160 × 230."""
    words = game.title.split()
    return at(80, 62, 0.95, people.genie()) + symbol(
        "".join(headline(80, 152 + i * 38, 38, word, INK, 14, INK, 5) for i, word in enumerate(words))
    )


def front(device):
    is_phone = device == "phone"
    place = (580, 541) if is_phone else (744, 626)
    name = (
        sprite(f"{ZONE}/emblem.png", at=(84, 430), tag=LOGO)
        if is_phone
        else sprite(f"{ZONE}/title.png", at=(282, 626), tag=LOGO)
    )
    return [
        node(
            sprite(f"{ZONE}/panel.png"),
            include(f"{ZONE}_chest.ccbi", (-180, 4), tag=2),
            label("0", 28, (37, 0), CREAM, stroke=3, width=290, tag=1),
            at=place,
            tag=JACKPOT,
            scale=0.92 if is_phone else 1,
        ),
        name,
        include(f"{ZONE}_dancer.ccbi", (1058, 330) if is_phone else (1080, 360), tag=GENIE, visible=False),
    ]


# ---- The key is tried

WRONG, RIGHT = "Wrong Key", "Right Key"


def key_layout(number):
    shake = [(0, 0), (0.9, 0), (1.0, -7), (1.1, 7), (1.2, -7), (1.3, 7), (1.4, 0)]
    fly = [(0, 260, 250), (0.7, 4, -64, "inOut 2")]
    return layout(
        "A key goes into the lock of the chest.",
        sprite(
            "rays.png",
            scale=0,
            during={RIGHT: {"scale": [(0, 0), (1.9, 0), (2.3, 2.2, "backOut 2")], "rotation": [(0, 0), (6, 120)]}},
        ),
        sprite(
            f"{ZONE}/chest.png",
            at=(0, -40),
            scale=2.2,
            during={WRONG: {"rotation": shake}, RIGHT: {"rotation": shake, "visible": [(0, True), (1.9, False)]}},
        ),
        sprite(
            f"{ZONE}/chest_open.png",
            at=(0, -40),
            scale=2.2,
            visible=False,
            during={RIGHT: {"visible": [(0, False), (1.9, True)], "scale": [(1.9, 2), (2.2, 2.5, "backOut 2")]}},
        ),
        sprite(
            f"{ZONE}/Key{number}.png",
            at=(260, 250),
            scale=1.2,
            during={
                WRONG: {
                    "position": fly + [(1.4, 4, -64), (2.2, 30, -420, "in 2")],
                    "scale": [(0, 1.2), (0.7, 0.7), (2.2, 1)],
                    "rotation": [(0, 0), (0.7, 90), (1.4, 90), (2.2, 400)],
                },
                RIGHT: {
                    "position": fly,
                    "scale": [(0, 1.2), (0.7, 0.7)],
                    "rotation": [(0, 0), (0.7, 90), (1.1, 90), (1.7, 180)],
                    "visible": [(0, True), (1.9, False)],
                },
            },
        ),
        title(
            "The wrong key!",
            at=(0, 136),
            size=62,
            stroke=5,
            outline=INK,
            visible=False,
            during={WRONG: {"visible": [(0, False), (1.4, True)], "scale": [(1.4, 0.3), (1.7, 1, "backOut 2")]}},
        ),
        title(
            "It fits!",
            at=(0, 136),
            size=76,
            stroke=6,
            outline=INK,
            visible=False,
            during={RIGHT: {"visible": [(0, False), (1.7, True)], "scale": [(1.7, 0.3), (2.0, 1, "backOut 2")]}},
        ),
        node(
            plate((480, 86), (0, 0)),
            label("0", 52, (0, 0), CREAM, stroke=4, width=450, tag=1),
            at=(0, -170),
            tag=5,
            visible=False,
            during={RIGHT: {"visible": [(0, False), (1.9, True)]}},
        ),
        size=(0, 0),
        timelines=[timeline(WRONG, 2.6), timeline(RIGHT, 6)],
    )


JACKPOT_POPUP = layout(
    "The chest and the key of the round.",
    *(include(f"{ZONE}_key{number}.ccbi", MIDDLE, tag=number, visible=False) for number in KEYS),
)


# ---- The genie's boxes


def box(is_open):
    """180 × 170."""
    lid = rounded(8, 42, 164, 32, 8, "url(#lid)", INK, 5) + rounded(80, 42, 20, 32, 2, "url(#gold)", "#5d2a04", 3)
    bow = shape("M90,42 Q54,6 40,26 Q38,44 90,42 Z M90,42 Q126,6 140,26 Q142,44 90,42 Z", "url(#gold)", "#5d2a04", 4)
    return gradients(paper=("#7ae4ff", "#2478e0", "#0c2c8c"), lid=("#a8f0ff", "#3c98f0", "#143ca0")) + symbol(
        rounded(18, 72, 144, 90, 8, "url(#paper)", INK, 5)
        + rounded(80, 72, 20, 90, 2, "url(#gold)", "#5d2a04", 3)
        + (
            '<ellipse cx="90" cy="72" rx="80" ry="26" fill="url(#glow)"/>' + ellipse(90, 74, 70, 9, "#0a1c5c", INK, 4)
            if is_open
            else lid + bow
        )
    )


GIFTS = {"Coins": ("coins", "COINS"), "Bonus": ("lamp", "BONUS"), "Spins": ("spins", "FREE SPINS")}
APPEARS = "Appear"


def box_layout():
    opened = {
        name: {
            "visible": [(0, True), (0.5, False)],
            "rotation": [(0, 0), (0.1, -6), (0.2, 6), (0.3, -6), (0.4, 6), (0.5, 0)],
        }
        for name in GIFTS
    }
    return layout(
        "A box with one of the wishes.",
        node(
            menu(Node("SpriteMenuItem", tag=1, normal=f"{ZONE}/box.png", anchor=(0.5, 0.5)), tag=1),
            tag=1,
            scale=0,
            during={APPEARS: appear()} | {name: changes | {"scale": [(0, 1)]} for name, changes in opened.items()},
        ),
        sprite(
            f"{ZONE}/box_open.png",
            visible=False,
            during={name: {"visible": [(0, False), (0.5, True)]} for name in GIFTS},
        ),
        *(
            node(
                sprite("glow.png", scale=2.6),
                sprite(f"{ZONE}/{picture}.png", scale=1.15),
                label(words, 30, (0, -78), CREAM, stroke=4, outline=INK),
                at=(0, 30),
                visible=False,
                during={
                    name: {
                        "visible": [(0, False), (0.5, True)],
                        "position": [(0.5, 0, 0), (0.9, 0, 84, "backOut 2")],
                        "scale": [(0.5, 0.3), (0.9, 1, "backOut 2")],
                    }
                },
            )
            for name, (picture, words) in GIFTS.items()
        ),
        size=(0, 0),
        timelines=[timeline(APPEARS, 0.4), *(timeline(name, 1) for name in GIFTS)],
    )


HOVERS = {"Default Timeline": {"position": [(0, 568, 474), (1.5, 568, 488, "sineInOut"), (3, 568, 474, "sineInOut")]}}
BOXES_POPUP = layout(
    "The genie offers three boxes.",
    veil("#14043c", opacity=150),
    sprite("glow.png", at=(568, 440), scale=8),
    sprite(f"{ZONE}/dancer.png", at=(568, 474), scale=0.9, during=HOVERS),
    title("Your wish is my command!", at=(568, 346), size=48, stroke=4, outline=INK),
    *(include(f"{ZONE}_box.ccbi", (568 + (i - 1) * 290, 186), tag=i + 1) for i in range(3)),
    timelines=[timeline("Default Timeline", 3, autoplay=True, next="Default Timeline")],
)
GRANTED = {
    "Default Timeline": {
        "scale": [
            (0, 0.2),
            (0.5, 1, "backOut 2"),
            (2, 1.06, "sineInOut"),
            (3.5, 1, "sineInOut"),
            (5, 1.06, "sineInOut"),
        ]
    }
}
WISH_POPUP = layout(
    "The genie pays.",
    page(
        sprite("rays.png", MIDDLE, scale=2.8, during={"Default Timeline": {"rotation": [(0, 0), (5, 150)]}}),
        sprite("glow.png", MIDDLE, scale=(10, 7)),
        sprite(f"{ZONE}/dancer.png", at=(568, 316), scale=1.3, during=GRANTED),
        title("Wish granted!", at=(568, 510), size=100, stroke=7, outline=INK, during=GRANTED),
        stretched("plate.png", (28, 27, 28, 27), (560, 96), (568, 120)),
        label("0", 58, (568, 120), CREAM, stroke=4, width=520, name="amount"),
        tag=1,
    ),
    timelines=[timeline("Default Timeline", 5)],
)


# ---- The bonus game: twelve lamps


def lamp_layout():
    shake = {"rotation": [(0, 0), (0.1, -8), (0.2, 8), (0.3, -6), (0.4, 0)]}
    gone, seen = {"visible": [(0, True), (0.4, False)]}, {"visible": [(0, False), (0.4, True)]}
    ends = "LampSelection", "LampSelectionAllPicksType"
    smoke = {
        name: {
            "visible": [(0, False), (0.3, True)],
            "scale": [(0.3, 0.2), (0.9, size, "backOut 1.4")],
            "opacity": [(0.3, 0), (0.6, 255)],
        }
        for name, size in zip(ends, (1, 1.25))
    }
    return layout(
        "A lamp, and what the smoke shows.",
        node(
            node(
                sprite(
                    f"{ZONE}/bonus_lamp.png",
                    visible=False,
                    during={name: seen for name in ends}
                    | {"LampsSelectionNoPicks": seen | {"color": [(0, 130, 130, 170)]}},
                ),
                sprite(
                    f"{ZONE}/smoke.png",
                    at=(0, 30),
                    visible=False,
                    during=smoke | {"LampsSelectionNoPicks": seen | {"opacity": [(0, 120)]}},
                ),
                label(
                    None,
                    32,
                    (0, 34),
                    CREAM,
                    stroke=4,
                    outline=INK,
                    tag=5,
                    visible=False,
                    during={
                        name: {"visible": [(0, False), (0.5, True)], "scale": [(0.5, 0.3), (0.9, 1, "backOut 2")]}
                        for name in ends
                    }
                    | {"LampsSelectionNoPicks": {"visible": [(0, False), (0.5, True)], "opacity": [(0, 170)]}},
                ),
                menu(
                    Node("SpriteMenuItem", tag=1, normal=f"{ZONE}/bonus_lamp.png", anchor=(0.5, 0.5)),
                    tag=1,
                    during={name: gone for name in (*ends, "LampsSelectionNoPicks")},
                ),
                tag=1,
                during={name: shake for name in ends}
                | {
                    "LampMoves": {
                        "rotation": [(0, 0), (0.15, -6), (0.3, 6), (0.45, -4), (0.6, 0), (3, 0)],
                        "position": [(0, 0, 0), (0.3, 0, 9, "sineOut"), (0.6, 0, 0, "sineIn"), (3, 0, 0)],
                    }
                },
            ),
            tag=1,
        ),
        size=(0, 0),
        timelines=[
            timeline("LampSelection", 1.1),
            timeline("LampSelectionAllPicksType", 1.5),
            timeline("LampsSelectionNoPicks", 1),
            timeline("LampMoves", 3, next="LampMoves"),
        ],
    )


def smoke():
    """150 × 110."""
    return (
        gradients(puff=("#f4d8ff", "#a85cf0", "#5c1cb0"))
        + shape(
            (
                "M62,106 Q74,92 50,86 Q10,88 12,58 Q14,36 36,38 Q42,8 74,10 Q102,4 112,32 Q142,34 138,62 Q134,86 100,84"
                " Q84,92 88,106 Z"
            ),
            "url(#puff)",
            INK,
            4,
        )
        + curve("M34,48 Q44,22 70,22", "#fff", 5, 0.6)
    )


def counter(words, place, width, tag):
    return node(
        plate((width, 56), (0, 0)),
        label(words, 17, (-width / 2 + 20, 0), GOLD, anchor=(0, 0.5)),
        label("0", 30, (34, 0), tag=1),
        at=place,
        tag=tag,
    )


LAMPS = page(
    node(*(include(f"{ZONE}_lamp.ccbi", (268 + 200 * i, y)) for y in (480, 330, 180) for i in range(4)), tag=1),
    counter("PICKS", (338, 44), 200, 2),
    counter("TOTAL", (568, 44), 220, 3),
    counter("COINS", (830, 44), 260, 4),
    sprite(f"{ZONE}/dancer.png", at=(70, 300)),
)
BONUS_WELCOME = page(
    plate((720, 390), MIDDLE),
    sprite(f"{ZONE}/dancer.png", at=(216, 380)),
    title("The cave of lamps", (600, 446), size=58),
    label("zuzizozedur_bonus_welcome", 26, (606, 330), width=540, tag=1),
    menu(plate_button("START", (600, 196), tag=1), tag=2),
)
BONUS = layout(
    "The lamps. Its pages are the cave, the welcome, the lamps and the summary.",
    scene_page(f"{ZONE}_cave.png"),
    BONUS_WELCOME,
    LAMPS,
    summary(700, 701, 702, 704),
)


def cave(game):
    """Full of treasures."""
    stone = ("#8c64b8", "#4c2c84", "#1c0c44")
    teeth = "".join(
        shape(f"M{x},{-10} L{x + w / 2},{h} L{x + w},{-10} Z", "url(#rocks)", "#10042c", 4)
        for x, w, h in (
            (90, 90, 330),
            (170, 70, 250),
            (240, 60, 200),
            (840, 60, 190),
            (900, 80, 260),
            (970, 100, 340),
            (420, 50, 160),
            (660, 50, 165),
        )
    )
    heaps = "".join(
        ellipse(x, y, 34, 13, "url(#gold)", "#5d2a04", 3)
        for i in range(64)
        for x, y in ((i * 73 % 1180 - 10, 574 - (i * 37 % 34) + abs(i * 73 % 1180 - 568) * -0.09),)
    )
    return (
        gradients(gloom=("#1c0a4c", "#4c2090", "#a8549c"), rocks=stone)
        + (
            '<rect width="1136" height="640" fill="url(#gloom)"/><ellipse cx="568" cy="380" rx="560" ry="300"'
            ' fill="url(#glow)" opacity="0.55"/>'
        )
        + teeth
        + shape(
            "M-10,640 V380 Q130,380 160,450 Q180,510 260,640 Z M1146,640 V370 Q1010,380 980,450 Q950,510 880,640 Z",
            "url(#rocks)",
            "#10042c",
            5,
        )
        + heaps
        + at(190, 500, 1.0, treasures.chest())
        + at(950, 500, 1.0, treasures.chest())
        + at(290, 536, 0.6, treasures.ruby())
        + at(850, 536, 0.6, treasures.emerald())
    )


STEPS = picks([3, 4, 5, 6], [2, 3, 5, 5, 8, 10, 15, 25, 50], more_picks=[1, 2])
STEPS[1]["Options"].append(option(99, "AllPicks", 0, name="AllPicks"))


def scaled(size, motif):
    return lambda: f'<g transform="scale({size / 130})">{motif()}</g>'


NAMES = {
    "Icon9": "H1",
    "Icon8": "H2",
    "Icon7": "H3",
    "Icon6": "H4",
    "Icon5": "H5",
    "Icon4": "L1",
    "Icon3": "L2",
    "Icon2": "L3",
    "Icon1": "L4",
    "Cashback": "CashbackAnywhere",
}
GAME = GenieGame(
    "",
    "Genie's Wishes",
    COLORS,
    [lady_genie, treasures.lamp, carpet, animals.cobra, treasures.necklace],
    wild=sultan,
    scatter=treasures.crystal_ball,
    bonus=treasures.lamp,
    scene=palace,
    icon=people.genie,
    names=NAMES,
    room={"phone": (1128, 665)},
    machine=Machine(
        box=PHONE,
        tablet=TABLET,
        front=front,
        behind=[include(f"{ZONE}_night.ccbi", tag=20)],
        draws_lines=True,
        info_at={"phone": (580, 541)},
        info_tag=COUNTER,
    ),
    backgrounds={"cave": lambda: cave(GAME)},
    pictures={
        f"{ZONE}/panel.png": (430, 60, panel),
        f"{ZONE}/chest.png": (150, 130, lambda: chest(False)),
        f"{ZONE}/chest_open.png": (150, 130, lambda: chest(True)),
        f"{ZONE}/dancer.png": (180, 240, dancer),
        f"{ZONE}/emblem.png": (160, 230, lambda: emblem(GAME)),
        f"{ZONE}/box.png": (180, 170, lambda: box(False)),
        f"{ZONE}/box_open.png": (180, 170, lambda: box(True)),
        f"{ZONE}/smoke.png": (150, 110, smoke),
        f"{ZONE}/bonus_lamp.png": (150, 150, scaled(150, treasures.lamp)),
        f"{ZONE}/coins.png": (130, 130, treasures.coins),
        f"{ZONE}/lamp.png": f"{ZONE}/H2.png",
        f"{ZONE}/spins.png": (130, 130, treasures.crystal_ball),
        f"{ZONE}/staticIcons/H2_white.png": (65, 65, lambda: white(treasures.lamp)),
        f"{ZONE}/staticIcons/WildCard_white.png": f"{ZONE}/white/Scatter.png",
    }
    | {f"{ZONE}/Key{number}.png": (130, 130, lambda number=number: key(number)) for number in KEYS}
    | {
        f"{ZONE}/blurred/Key{number}.png": (65, 65, lambda number=number: blurred(lambda: key(number)))
        for number in KEYS
    },
    files={
        "chest.ccbi": CHEST,
        "dancer.ccbi": DANCER,
        "night.ccbi": NIGHT,
        "jackpot.ccbi": JACKPOT_POPUP,
        "box.ccbi": box_layout(),
        "boxes.ccbi": BOXES_POPUP,
        "wish.ccbi": WISH_POPUP,
        "lamp.ccbi": lamp_layout(),
        "bonus.ccbi": BONUS,
    }
    | {f"key{number}.ccbi": key_layout(number) for number in KEYS},
    settings={
        "Game": {
            "TournamentBar": {"RoomForBoth": 1.9},
            "TagPaths": {"BackgroundNode": "20", "ScatterGenieCCB": str(GENIE)},
            "Timelines": {"ShowScatterBackgroundTimeline": "Night", "HideScatterBackgroundTimeline": "Day"},
            "RoundPreCompletionActions": ["Cashback", "RivivUzEdovedo"],
            "SlotMachine": {
                "IconNames": [*list(NAMES.values())[::-1], "Dummy", "Wish", "WildCard", "Scatter", "Bonus"],
                "GoingCrazyActivatingPayRules": ["Scatter", "Bonus", "Wish"],
            },
            "JackpotCashBackFeature": {
                "MaxNumbersForJackpotPanel": 9,
                "TagPaths": {
                    "JackpotLabel": f"{JACKPOT},1",
                    "JackpotContainer": str(JACKPOT),
                    "CashbackChestCCB": f"{JACKPOT},2",
                    "FreeSpinsContainer": str(COUNTER),
                },
            },
            "Popup": {
                "Jackpot": {
                    "InterfaceFileName": f"{ZONE}_jackpot.ccbi",
                    "AtlasDescriptorTags": ["general", ZONE],
                    "DummyTimeline": WRONG,
                    "CashbackTimeline": RIGHT,
                    "WinLabelTagPath": "5,1",
                    "TagPaths": {f"Key{number}Layer": str(number) for number in KEYS},
                },
                "FeatureSelection": {
                    "InterfaceFileName": f"{ZONE}_boxes.ccbi",
                    "AtlasDescriptorTags": ["general", ZONE],
                    "BoxAppearingTimeline": APPEARS,
                    "BoxOpeningTimelines": list(GIFTS),
                    "TagPaths": {f"Box{i}Layer": str(i) for i in (1, 2, 3)}
                    | {f"Box{i}Button": f"{i},1,1,1" for i in (1, 2, 3)},
                },
                "CashWishPopup": {
                    "CCBFileName": f"{ZONE}_wish.ccbi",
                    "AtlasDescriptorTags": ["general", ZONE],
                    "LifeDuration": 5,
                    "IncreaseNumberAnimationDuration": 2.5,
                    "SoundFileName": "Gift_Level_Up.wav",
                    "CounterSoundFileName": "coins.wav",
                    "WinAmountLabelTagPath": WISH_POPUP.root.path("amount"),
                },
                "PublishCoupons": {
                    "JackpotPublishCouponName": "GenieChest",
                    "MegaWinPublishCouponName": "GenieMegaWin",
                },
            },
            "Features": {
                "Jackpot": {
                    "Audio": {
                        "JackpotKeyShowPopup": "SB_enter.wav",
                        "JackpotWrongKey": "SB_wheel_bounce.wav",
                        "JackpotCorrectKeySequence": "slots_reel_stop.wav",
                        "JackpotWon": "Gift_Level_Up.wav",
                    }
                },
                "Genie Feature": {
                    "Audio": {
                        "GenieFeatureAppearsOnScreen": "Gift_Free_Rounds.wav",
                        "GenieFeatureBoxIsPicked": "button_click.wav",
                        "GenieFeatureOtherBoxesAreShown": "DB_day_blink.wav",
                        "GenieFeatureMultiplierIsRevealed": "SB_collect.wav",
                        "GenieFeatureBonusIsRevealed": "slots_scatter.wav",
                        "GenieFeatureScatterIsRevealed": "slots_scatter.wav",
                    }
                },
            },
            "Audio": {
                "sound for start round": "slots_reels.wav",
                "scatter spin effect": "SB_flying_multiplier_moves.wav",
                "sound for royal lotteries": "slots_win.wav",
                "KeyAppearsOnScreen": "DB_sparkle_animation.wav",
                "sound for wild card appeared": "slots_scatter.wav",
                "sound for girl genie icon appeared": "DB_day_blink.wav",
                "sound for wild card win": "DB_sparkle_animation.wav",
            },
        },
        "Bonus": {
            "TagPaths": {
                "LampsContainer": "1",
                "LampButtonTagPath": "1,1,1,1",
                "PicksLabel": "2,1",
                "TotalWinLabel": "3,1",
                "TotalWinPrizeLabel": "4,1",
                "StartButton": "2,1",
                "WelcomeDescriptionLabel": "1",
                "BackButton": "1,704",
            },
            "LocalizationKeys": {
                "BonusGameplayAllPicksLocalizationKey": "zuzizozedur_Bonus_AllPicks",
                "BonusGameplayAddPicksFormatLocalizationKey": "zuzizozedur_Bonus_Format_ExtraSelection",
                "BonusGameplayWinPrizeFormatLocalizationKey": "zuzizozedur_Bonus_Format_Prize",
                "BonusGameplayWinMultiplierFormatLocalizationKey": "zuzizozedur_Bonus_Format_Prize",
            },
            "Audio": {
                "BonusBackgroundMusic": "Music/bonus_game.ogg",
                "SoundEffect_WelcomePopup": "Gift_Free_Rounds.wav",
                "SoundEffect_WelcomeStartButton": "button_click.wav",
                "SoundEffect_SummaryPopup": "Gift_Level_Up.wav",
                "SoundEffect_AllPicksRevealed": "slots_win.wav",
                "SoundEffect_AllPrizesAwarded": "coins.wav",
                "SoundEffect_ChooseLamp": "slots_reel_stop.wav",
                "SoundEffect_ExtraPicksRevealed": "slots_scatter.wav",
                "SoundEffect_NoMorePicks": "SB_wheel_bounce.wav",
                "SoundEffect_PinkMist": "SB_flying_multiplier_moves.wav",
                "SoundEffect_PrizeRevealed": "SB_collect.wav",
            },
        },
    },
    weights={"WildCard": 3.3},
    texts={
        "zuzizozedur_bonus_welcome": (
            "The genie lets you rub %lld lamps. There are prizes in them, and sometimes more picks. One lamp opens all"
            " the others!"
        ),
        "zuzizozedur_Bonus_AllPicks": "ALL!",
        "zuzizozedur_Bonus_Format_ExtraSelection": "+%lld",
        "zuzizozedur_Bonus_Format_Prize": "x%lld",
    },
    bonus_steps=STEPS,
    server={
        "Symbols": {
            "Icon9": {"PayRule": "Female Genie"},
            "Icon8": {"PayRule": "Lamp"},
            "Cashback": {"Weight": 0.03, "Needed": 1, "Feature": "Cashback"},
            "Dummy": {"Weight": 0.2, "Feature": "WrongKey"},
            "Wish": {"Weight": 2, "Needed": 3, "Feature": "GenieWish"},
        },
        "Memory": {"CrossRoundWinValue": 40000},
        "Features": {
            "Cashback": {"Share": 3, "Symbols": 1},
            "WrongKey": {
                "Kind": "SpecialSymbols",
                "Symbols": "Dummy",
                "Rewards": [{"RewardType": "Dummy", "RewardValue": 0, "Weight": 1}],
            },
            "GenieWish": {
                "Kind": "Fortune",
                "Symbol": "Wish",
                "Needed": 3,
                "Rewards": [
                    {"Type": "TotalBetMultiplier", "Value": 5, "Weight": 5},
                    {"Type": "TotalBetMultiplier", "Value": 10, "Weight": 3},
                    {"Type": "TotalBetMultiplier", "Value": 25, "Weight": 1},
                    {"Type": "Bonus", "Game": ZONE, "Weight": 4},
                    {"Type": "Scatter", "Value": 8, "Weight": 4},
                ],
            },
        },
    },
    rules=(
        ("WildCard", "Stands for every symbol but those that bring wishes, keys, free spins or the cave."),
        ("Wish", "Three of them anywhere call the genie. He grants you a wish: coins, free spins or his lamps."),
        (
            "CashbackAnywhere",
            "A part of each bet goes into your chest. A key on the reels may open it, if it is the right one.",
        ),
        (
            "Bonus",
            "Three lamps anywhere lead to the cave. Three crystal balls bring eight free spins with doubled wins.",
        ),
    ),
)
