"""Cinderella's Ball."""
import math

from bonus_stages import POPUP_SOUNDS
from classic_kit import ClassicGame, film, repeated
from draw import at, coin, crown, rounded, shape, star, symbol
from game_files import Machine, option
from layouts import (
    CREAM,
    GOLD,
    MIDDLE,
    TITLE,
    Node,
    appear,
    button,
    fade,
    include,
    label,
    layout,
    menu,
    node,
    page,
    plate,
    plate_button,
    pulse,
    scene_page,
    sprite,
    summary,
    timeline,
    title,
)
from motifs import both, circle, curve, figures, people, scaled, scenery, travel, treasures
from sheets import gradients
from slot_kit import called

ZONE = "vuvozadaror"
COLORS = "#ffd0ec", "#b04ac8", "#2c0c54"
INK = "#2a0c3c"


# ---- Symbols


def prince():
    return at(65, 72, 0.9, people.groom()) + at(65, 20, 0.4, crown())


def sisters():
    return at(42, 62, 0.68, people.heroine()) + at(90, 68, 0.68, people.lady())


def slipper():
    """Of glass."""
    return gradients(glass=("#ffffff", "#a8e8ff", "#3c9ce0")) + symbol(
        circle(65, 62, 58, "url(#glow)")
        + shape(
            (
                "M10,78 Q30,92 52,78 Q74,52 98,24 Q112,14 120,26 Q122,50 112,74 L112,116 L100,116 L98,86 Q78,100 48,106"
                " Q16,108 8,96 Q4,84 10,78 Z"
            ),
            "url(#glass)",
            INK,
            4.6,
        )
        + curve("M52,80 Q76,76 104,30", "#fff", 5, 0.9)
        + curve("M20,90 Q40,96 60,90", "#fff", 4, 0.8)
        + shape("M30,70 Q22,58 34,60 Q40,50 46,60 Q58,58 50,70 Q52,80 40,76 Q28,80 30,70 Z", "#ff8ad0", INK, 3)
        + "".join(
            f'<path d="{star(x, y, r, r / 4, 4)}" fill="#fff"/>'
            for x, y, r in ((24, 30, 12), (70, 22, 8), (118, 104, 9))
        )
    )


DRESSES = {
    "blue": ("#d8f4ff", "#4aa8f0", "#1c4cb0"),
    "pink": ("#ffe0f0", "#ff6ab8", "#b01c74"),
    "gold": ("#fffbd0", "#ffc83a", "#b8700c"),
    "lilac": ("#f0dcff", "#a86af0", "#5a24a8"),
}


def dress(colors, torn=None):
    """130 × 130. There are four ways to be torn."""
    name = "silk" + colors[1][1:]
    skirt = (
        "M50,56 Q24,84 8,118 L24,108 L36,124 L50,110 L65,126 L80,110 L94,124 L106,108 L122,118 Q106,84 80,56 Z"
        if torn is not None
        else "M50,56 Q20,82 6,116 Q20,128 36,120 Q50,130 65,122 Q80,130 94,120 Q110,128 124,116 Q110,82 80,56 Z"
    )
    body = (
        shape(skirt, f"url(#{name})", INK, 4.4)
        + shape("M44,14 Q50,24 65,24 Q80,24 86,14 L92,34 L82,58 H48 L38,34 Z", f"url(#{name})", INK, 4.4)
        + both(shape("M44,14 Q28,14 24,30 Q32,40 42,36 Z", f"url(#{name})", INK, 4))
    )
    if torn is not None:
        patches = (
            ((30, 84, "#8a6a4c"), (76, 92, "#5c7a5c")),
            ((72, 78, "#a85c5c"), (44, 96, "#6c6c94")),
            ((40, 72, "#8c8c5c"), (88, 96, "#7c5c84")),
            ((56, 88, "#5c7c8c"), (54, 32, "#94744c")),
        )[torn]
        return gradients(**{name: colors}) + symbol(
            body
            + "".join(
                rounded(x, y, 18, 16, 2, color, INK, 3)
                + curve(f"M{x - 3},{y + 4} h6 M{x + 15},{y + 12} h6 M{x + 5},{y - 3} v6", "#fff", 2, 0.7)
                for x, y, color in patches
            )
            + curve("M56,62 L50,100 M74,62 L82,88", INK, 3, 0.4)
        )
    return gradients(**{name: colors}) + symbol(
        body
        + curve("M46,58 Q65,66 84,58", "#fff6c0", 6)
        + curve("M40,86 Q34,102 34,116 M65,70 V118 M90,86 Q96,102 96,116", "#fff", 4, 0.5)
        + "".join(
            f'<path d="{star(x, y, 7, 1.8, 4)}" fill="#fff"/>'
            for x, y in ((32, 100), (54, 90), (78, 104), (100, 98), (65, 38))
        )
    )


RAGS = (
    ("#e0ccb0", "#a88a68", "#5c4a3c"),
    ("#c8d0c0", "#84947c", "#3c4a3c"),
    ("#c4cce0", "#7c88a8", "#3a4260"),
    ("#e0c4c4", "#a87c80", "#5c3a44"),
)


def fairy():
    """170 × 230, with her left arm out for the wand."""
    drawn = people.fairy(lambda **look: figures.standing(((60, 94, "fist"), "aside"), shadow=False, **look))
    return figures.placed(85, 224, 0.6, drawn)


def wardrobe():
    """600 × 540, with hangers for twelve dresses."""
    rails = "".join(
        rounded(26, y - 70, 548, 150, 6, "url(#inner)")
        + f'<path d="M26,{y - 70} H574 V{y - 40} H26 Z" fill="#000" opacity="0.3"/>'
        + curve(f"M30,{y - 56} H570", "#5d2a04", 11)
        + curve(f"M30,{y - 57} H570", "#ffd84a", 5)
        + "".join(
            curve(f"M{x},{y - 44} Q{x + 10},{y - 50} {x + 6},{y - 58} Q{x},{y - 66} {x - 6},{y - 58}", "#d8e0f4", 4)
            + curve(f"M{x - 30},{y - 32} L{x},{y - 45} L{x + 30},{y - 32}", "#5d2a04", 8)
            + curve(f"M{x - 30},{y - 32} L{x},{y - 45} L{x + 30},{y - 32}", "#e8b06c", 4)
            for x in range(93, 600, 138)
        )
        for y in (126, 284, 442)
    )
    return (
        gradients(wood=("#f0a8d8", "#b85ca8", "#6c2474"), inner=("#6c3c94", "#9c64bc"), shelf=("#ffd0f0", "#c870b8"))
        + rounded(6, 28, 588, 508, 18, "url(#wood)", INK, 6)
        + rails
        + "".join(rounded(18, y, 564, 13, 5, "url(#shelf)", INK, 3.4) for y in (206, 364, 520))
        + shape("M-2,40 Q140,26 190,18 Q300,-14 410,18 Q460,26 602,40 V56 H-2 Z", "url(#gold)", INK, 5)
        + f'<path d="{star(300, 30, 17, 7)}" fill="#fff6c0" stroke="#6b3300" stroke-width="3"/>'
        + curve("M14,70 V510 M586,70 V510", "#ffe9a0", 5, 0.8)
    )


def lovers():
    """332 × 152."""
    return (
        circle(166, 76, 74, "url(#glow)")
        + at(112, 80, 1.06, people.princess())
        + f'<g transform="translate(332 0) scale(-1 1)">{at(112, 78, 1.06, prince())}</g>'
        + at(166, 30, 0.42, treasures.heart())
    )


def glitter(part, colors=("#ffe27a", "#ffffff", "#ff9ae0"), size=130):
    """Sparks that spread."""
    middle = size / 2
    reach = middle * 0.9 * part
    sparks = (
        star(middle + reach * math.cos(i * 2.4), middle + reach * math.sin(i * 2.4), (13 - 8 * part) * size / 130, 3, 4)
        for i in range(18)
    )
    return "".join(
        f'<path d="{spark}" fill="{colors[i % 3]}" opacity="{1.15 - part:.2f}"/>' for i, spark in enumerate(sparks)
    )


def rim(part, color, light):
    """Around a winning cell; 240 × 220."""
    beads = [(x, y) for x in range(38, 210, 27) for y in (36, 184)] + [
        (x, y) for x in (38, 200) for y in range(61, 170, 25)
    ]
    return (
        rounded(38, 36, 164, 148, 18, "none", INK, 12)
        + rounded(38, 36, 164, 148, 18, "none", color, 7)
        + "".join(
            circle(x, y, 5.5 if (i + part) % 3 else 8, light if (i + part) % 3 else "#ffffff")
            for i, (x, y) in enumerate(beads)
        )
    )


def hope(part):
    """Around a reel that may bring more."""
    glow = 0.4 + 0.6 * part
    return (
        '<filter id="hope"><feGaussianBlur stdDeviation="7"/></filter>'
        + '<rect x="10" y="10" width="146" height="437" rx="14" fill="none" stroke="#ff8ae0" stroke-width="18"'
        f' filter="url(#hope)" opacity="{glow:.2f}"/>'
        + rounded(8, 8, 150, 441, 12, "none", "url(#gold)", 6)
        + "".join(
            f'<path d="{star(x, 40 + i * 63 + 14 * part, 13, 3.4, 4)}" fill="#fff"/>'
            for i in range(7)
            for x in ((14, 152)[i % 2],)
        )
    )


# ---- Above the reels

BOXES = {"phone": (152, 108, 830.4, 456.72), "tablet": (96, 151, 830.4, 456.72)}
CENTRE = {device: (box[0] + box[2] / 2, box[1] + box[3]) for device, box in BOXES.items()}
PARTICLES = """<?xml version="1.0" encoding="UTF-8"?>
<plist version="1.0">
<dict>
{lines}</dict>
</plist>
"""


def particles(**settings):
    return PARTICLES.format(
        lines="".join(f"\t<key>{key}</key><string>{value}</string>\n" for key, value in settings.items())
    )


HEARTS = particles(
    mostParticles=40,
    duration=0.8,
    emissionRate=40,
    life="1.6 0.4",
    spread="330 60",
    angle="90 30",
    startColor="255 255 255 255 0 0 0 0",
    endColor="255 255 255 0 0 0 0 0",
    startSize="34 12",
    endSize="20 6",
    startSpin="0 50",
    endSpin="30 100",
    gravity="0 60",
    speed="90 40",
    frame=f"{ZONE}/heart.png",
)
COINS = particles(
    mostParticles=60,
    duration=3.5,
    emissionRate=22,
    life="2.4 0.4",
    spread="420 10",
    angle="270 12",
    startColor="255 255 255 255 0 0 0 0",
    endColor="255 255 255 255 0 0 0 0",
    startSize="52 12",
    endSize="52 12",
    startSpin="0 180",
    endSpin="180 360",
    gravity="0 -260",
    speed="160 60",
    frame=f"{ZONE}/coin.png",
)
KISS = layout(
    "Two lovers on neighbouring reels.",
    sprite(
        f"{ZONE}/lovers.png",
        (0, 0),
        tag=1,
        opacity=0,
        during={
            "kiss animation": {
                "opacity": [(0, 0), (0.2, 255), (1.6, 255), (1.9, 0)],
                "scale": [(0, 0.7), (0.4, 1, "backOut 2"), (0.8, 1.05), (1.2, 1), (1.6, 1.05)],
            }
        },
    ),
    size=(0, 0),
    timelines=[timeline("kiss animation", 1.9)],
)
SPELL = layout(
    "A symbol turns wild.",
    sprite(
        f"{ZONE}/VuvozadArorWildCard.png",
        (0, 0),
        scale=0,
        during={"run animation": {"scale": [(0, 0), (0.3, 0), (0.8, 0.94, "backOut 2")]}},
    ),
    sprite(
        f"{ZONE}/glitter/05.png",
        (0, 0),
        opacity=0,
        during={
            "run animation": {
                "opacity": [(0, 0), (0.2, 255), (0.8, 0)],
                "scale": [(0, 0.4), (0.8, 1.8)],
                "rotation": [(0, 0), (0.8, 90)],
            }
        },
    ),
    size=(0, 0),
    timelines=[timeline("run animation", 0.9), timeline("Default Timeline", 0.1)],
)
FLIES, CASTS, FADES = "fairy fly", "magic", "fairy fade out animation"
BOBS = [(0, 0, 0), (0.5, 0, 12, "sineInOut"), (1, 0, 0, "sineInOut")]
FAIRY = layout(
    "The good fairy, who looks to the left.",
    node(
        sprite("glow.png", (0, 0), scale=2.6),
        sprite(f"{ZONE}/fairy.png", (0, 0)),
        sprite(
            f"{ZONE}/magic_wand.png",
            (-66, 6),
            scale=0.6,
            during={CASTS: {"rotation": [(0, 0), (0.25, 40, "sineOut"), (0.5, -60, "backOut 2"), (0.9, 0)]}},
        ),
        sprite(
            f"{ZONE}/glitter/03.png",
            (-96, 40),
            opacity=0,
            during={CASTS: {"opacity": [(0, 0), (0.45, 0), (0.5, 255), (1, 0)], "scale": [(0.45, 0.4), (1, 2.2)]}},
        ),
        at=(0, 0),
        during={FLIES: {"position": BOBS}, CASTS: {"position": BOBS}, FADES: {"scale": [(0, 1), (0.5, 0, "backIn 2")]}},
    ),
    size=(0, 0),
    timelines=[timeline(FLIES, 1, next=FLIES), timeline(CASTS, 1, next=FLIES), timeline(FADES, 0.5)],
)
FIREWORKS = layout(
    "Fireworks.",
    *(
        sprite(
            f"{ZONE}/glitter/04.png",
            place,
            opacity=0,
            color=color,
            during={
                "run fireworks animation": {
                    "opacity": [(0, 0), (start, 0), (start + 0.1, 255), (start + 0.9, 0)],
                    "scale": [(start, 0.3), (start + 0.9, 4, "out 2")],
                }
            },
        )
        for place, color, start in (
            ((-190, 30), "#ffe27a", 0.05),
            ((0, 90), "#ff9ae0", 0.2),
            ((190, 30), "#8ce8ff", 0.4),
        )
    ),
    size=(0, 0),
    timelines=[timeline("run fireworks animation", 1.4)],
)
AGAIN = layout(
    "More free spins.",
    node(
        plate((520, 90), (0, 0)),
        label("", 44, (0, 2), GOLD, font=TITLE, stroke=3, tag=2),
        scale=0,
        during={"Retrigger Timeline": {"scale": [(0, 0), (0.4, 1, "backOut 2"), (1.7, 1), (2, 0)]}},
    ),
    size=(0, 0),
    timelines=[timeline("Retrigger Timeline", 2)],
)


def front(device):
    x, top = CENTRE[device]
    rest = {"phone": 1068, "tablet": 956}[device]
    places = (
        (rest + 200, 420),
        (120, 520),
        (700, 700),
        (300, 660),
        (rest, 330),
        (300, 600),
        (700, 560),
        (x, 400),
        (rest - 120, 480),
        (x + 160, 520),
    )
    sign = x, top + 15
    return [
        node(
            plate((430, 46), (0, 0)),
            label("Cinderella's Ball", 32, (0, 1), GOLD, font=TITLE, stroke=3),
            at=sign,
            tag=7000,
        ),
        node(plate((430, 46), (0, 0)), label("", 25, (0, 1), CREAM, tag=76), at=sign, tag=7600, visible=False),
        node(
            node(*(include(f"{ZONE}_kiss.ccbi", (0, 0)) for _ in range(6)), tag=2),
            Node("ParticleSystem", particles=f"{ZONE}_particle_hearts.plist", position=(x, top - 300), tag=11),
            tag=7100,
        ),
        node(*(include(f"{ZONE}_spell.ccbi", (0, 0)) for _ in range(3)), tag=7300),
        include(f"{ZONE}_again.ccbi", (x, top - 160), tag=7700),
        include(f"{ZONE}_fireworks.ccbi", (x, top - 170), tag=7800),
        node(
            node(include(f"{ZONE}_fairy.ccbi", (0, 0), tag=1), tag=74),
            node(*(node(at=place) for place in places), tag=75),
            tag=7400,
        ),
    ]


# ---- The popup of large wins

RUN = "run megawin animation"
MEGA = layout(
    "A large win counts up in a rain of coins.",
    node(
        sprite("rays.png", (568, 330), scale=2.6, during={RUN: {"rotation": [(0, 0), (6, 120)]}}),
        node(Node("ParticleSystem", particles=f"{ZONE}_particle_coins.plist", position=(568, 700)), name="coins"),
        sprite(f"{ZONE}/coach.png", (568, 470), during={RUN: {"position": [(0, 1300, 470), (1, 568, 470, "out 2")]}}),
        label(
            "Mega Win!",
            128,
            (568, 345),
            GOLD,
            font=TITLE,
            stroke=7,
            during={RUN: {"scale": [(0, 0.2), (0.5, 1, "backOut 2")]}},
        ),
        plate((520, 96), (568, 222)),
        label("0", 56, (568, 222), stroke=4, tag=2),
        size=(1136, 640),
        tag=1,
    ),
    timelines=[timeline("Default Timeline", 0.1), timeline(RUN, 6)],
)


# ---- The bonus game: dresses, then a gift

PLACES = [(390 + 138 * column, 454 - 158 * row) for row in range(3) for column in range(4)]
GIFTS = [(260 + 205 * place, 330) for place in range(4)]
GIFT_COLORS = (
    ("#ff9ad0", "#e8308c", "#8c0c54"),
    ("#a0dcff", "#2c8ae0", "#0a2c80"),
    ("#c8ff9a", "#3cb02c", "#0c5c14"),
    ("#e8c8ff", "#9a4ae8", "#3c0c8c"),
)
TURNS, KEEPS = "run transformation", "recover animation"


def kind_at(place):
    """Of rags, so that none hangs beside its like."""
    return (place + place // 4 * 2) % len(RAGS)


def dress_layout(kind):
    """The rags are the button's until it is touched."""
    return layout(
        "Rags become a dress.",
        sprite(f"{ZONE}/rags_{kind}.png", opacity=0, during={TURNS: fade(255, 0)}),
        node(
            *(sprite(f"{ZONE}/dress_{color}.png") for color in DRESSES),
            tag=222,
            scale=0,
            during={TURNS: {"scale": [(0, 0), (0.3, 0), (0.9, 1, "backOut 2")]}, KEEPS: {"scale": [(0, 0), (0.4, 1)]}},
        ),
        sprite(
            f"{ZONE}/glitter/05.png",
            opacity=0,
            during={TURNS: {"opacity": [(0, 0), (0.2, 255), (1, 0)], "scale": [(0, 0.4), (1, 2.2)]}},
        ),
        size=(0, 0),
        timelines=[timeline(TURNS, 1), timeline(KEEPS, 0.4)],
    )


REWARD = layout(
    "What a dress is worth.",
    label(
        "",
        36,
        (0, -48),
        CREAM,
        stroke=4,
        tag=1,
        scale=0,
        during={
            "show reward label": appear(),
            "pulse reward label": pulse(0.8, by=1.4),
            "scale reward label": {
                "scale": [(0, 1), (0.5, 1.6, "backOut 2")],
                "color": [(0, "#ffffff"), (0.5, "#ffe27a")],
            },
            "unselect reward label": {"scale": [(0, 1), (0.4, 0.8)], "opacity": [(0, 255), (0.4, 110)]},
        },
    ),
    size=(0, 0),
    timelines=[
        timeline("show reward label", 0.4),
        timeline("pulse reward label", 0.8),
        timeline("scale reward label", 0.5),
        timeline("unselect reward label", 0.4),
    ],
)
LADY = layout(
    "Cinderella waits for her dress.",
    sprite(
        f"{ZONE}/cinderella.png",
        during={
            "delight animation": {
                "position": [
                    (0, 0, 0),
                    (0.25, 0, 26, "sineOut"),
                    (0.5, 0, 0, "sineIn"),
                    (0.7, 0, 14, "sineOut"),
                    (0.9, 0, 0, "sineIn"),
                ]
            }
        },
    ),
    size=(0, 0),
    timelines=[timeline("delight animation", 0.9)],
)
GIFT = layout(
    "An opened gift.",
    sprite(
        f"{ZONE}/glitter/04.png",
        opacity=0,
        during={
            "show multiplier selection animation": {
                "opacity": [(0, 0), (0.1, 255), (1, 0)],
                "scale": [(0, 0.5), (1, 3.4)],
            }
        },
    ),
    size=(0, 0),
    timelines=[timeline("show multiplier selection animation", 1)],
)
RESULT = layout(
    "What a gift multiplies by.",
    label(
        "",
        64,
        (0, 0),
        CREAM,
        stroke=6,
        tag=1,
        scale=0,
        during={"show multiplier result": appear()},
    ),
    size=(0, 0),
    timelines=[timeline("show multiplier result", 0.4)],
)
PARTITION = layout(
    "The wall behind the gifts.",
    plate(
        (820, 420),
        (0, 0),
        during={
            "show partition": {"scale": [(0, 1, 0), (0.5, 1, 1, "backOut 1")]},
            "hide partition": {"scale": [(0, 1, 1), (0.4, 1, 1)]},
        },
    ),
    size=(0, 0),
    timelines=[timeline("show partition", 0.5), timeline("hide partition", 0.4)],
)
WON = layout(
    "The dress and its worth.",
    node(
        *(sprite(f"{ZONE}/dress_{color}.png", scale=1.7) for color in DRESSES),
        at=(0, 40),
        tag=520,
        during={"show multiplier summary animation": appear(0.5)},
    ),
    label("", 60, (0, -120), CREAM, stroke=5, tag=530),
    size=(0, 0),
    timelines=[timeline("show multiplier summary animation", 3)],
)
HELLO = page(
    plate((700, 380), MIDDLE),
    title("Dress for the ball!", (568, 440), size=54),
    label(f"{ZONE}_bonus_rules", 25, (568, 330), width=600),
    menu(plate_button("START", (568, 205), name="start"), name="menu"),
)
DRESSING = page(
    sprite("rays.png", (212, 320), scale=1.1, opacity=110),
    include(f"{ZONE}_lady.ccbi", (212, 262), tag=23),
    sprite(f"{ZONE}/wardrobe.png", (597, 310)),
    menu(*(button(f"{ZONE}/rags_{kind_at(i)}", at=place) for i, place in enumerate(PLACES)), name="items"),
    node(*(include(f"{ZONE}_dress_{kind_at(i)}.ccbi", place) for i, place in enumerate(PLACES)), tag=220),
    node(*(include(f"{ZONE}_reward.ccbi", place) for place in PLACES), tag=230),
    node(include(f"{ZONE}_fairy.ccbi", (0, 0), tag=24), at=(930, 330), scale=0.8, tag=240),
)
PRESENTS = page(
    include(f"{ZONE}_partition.ccbi", MIDDLE, tag=310),
    title("Choose a gift!", (568, 480), size=46),
    menu(*(button(f"{ZONE}/gift_{place}", at=at_, scale=1.1) for place, at_ in enumerate(GIFTS)), name="items"),
    node(*(include(f"{ZONE}_gift.ccbi", place) for place in GIFTS), tag=320),
    node(*(include(f"{ZONE}_result.ccbi", place) for place in GIFTS), tag=330),
    include(f"{ZONE}_won.ccbi", (568, 320), tag=300, visible=False),
)
END = summary()
END_TAGS = {
    "exitButtonTagPath": "1,5200",
    "congratsWinLabelTagPath": "5201",
    "congratsWinCalcValueLabelTagPath": "5202",
    "congratsWinCalcDescrLabelTagPath": "5203",
}
BONUS = layout(
    "Cinderella dresses. Its pages are the room, the welcome, the dresses, the gifts and the summary.",
    scene_page(f"{ZONE}_room.png"),
    HELLO,
    DRESSING,
    PRESENTS,
    END,
)
VALUES = 10, 20, 40, 100
STEPS = [
    {
        "Decision": "Groups",
        "Options": [
            {"Name": f"VuvozadArorBonusItem{2 + place}", "RewardType": "Multiplier", "RewardValue": value}
            for place, value in enumerate(VALUES)
        ],
    },
    {
        "Decision": "Pick",
        "Multiplies": "Product",
        "Options": [
            option(20 + value, "Multiplier", value, 6 - value, name=f"VuvozadArorBonusMultiplier{value}")
            for value in (2, 3, 4, 5)
        ],
    },
]


def room(game=None):
    """Cinderella's, with the castle outside."""
    return (
        scenery.sky("magic", (760, 120))
        + scenery.hills(430, ("#8cd8b8", "#3c9c94"))
        + scenery.castle(568, 455, 1.0)
        + gradients(floor=("#c88a5c", "#8c5430", "#4c2814"))
        + '<path d="M0,0 H1136 V640 H0 Z M568,30 Q300,30 300,250 V470 H836 V250 Q836,30 568,30 Z" fill="#8c6ab8"'
        ' fill-rule="evenodd"/>'
        + '<path d="M568,30 Q300,30 300,250 V470 H836 V250 Q836,30 568,30 Z" fill="none" stroke="#ffe9a0"'
        ' stroke-width="12"/>'
        + "".join(
            f'<path d="{star(x, y, 9, 3, 4)}" fill="#fff" opacity="0.25"/>'
            for i, x in enumerate(range(40, 1136, 90))
            for y in range(60 + i % 2 * 45, 480, 90)
            if not 270 < x < 866
        )
        + '<path d="M0,500 H1136 V640 H0 Z" fill="url(#floor)"/>'
        + curve("M0,502 H1136", "#ffe9a0", 7)
    )


def sized(size, motif):
    return size, size, lambda: scaled(size / 130, motif())


# ---- The game

RULES = ("Icon10", "Cinderella"), ("Icon9", "Prince"), ("Icon8", "Stepmother"), ("Icon7", "Sisters"), ("Icon6", "Guard")
SOUNDS = {
    "game_FairyFly": "SB_flying_multiplier_moves.wav",
    "bonus_pickedDress": "DB_sparkle_animation.wav",
    "bonus_pickedAllDresses": "QZ_congrats.wav",
    "bonus_transition": "SB_enter.wav",
    "bonus_pickedMultiplier": "SB_collect.wav",
    "bonus_finalWin": "coins.wav",
}
GAME = ClassicGame(
    "VuvozadAror",
    "Cinderella's Ball",
    COLORS,
    [people.princess, prince, people.queen, sisters, people.knight],
    zone=ZONE,
    wild=treasures.wand,
    scatter=travel.carriage,
    bonus=slipper,
    scene=scenery.fairy_castle,
    icon=people.princess,
    backgrounds={"room": room},
    icon_size=(166, 152),
    cell=(166, 152),
    letters=5,
    lines="Line_%04d.png",
    films={
        "Icon6": ("icon_6/Icon6_%04d.png", 1, 42),
        "Icon7": ("icon_7/Icon7_%04d.png", 1, 41),
        "Icon8": ("icon_8/Icon8_%04d.png", 1, 40),
        "Icon9": ("icon_9/Icon9_%04d.png", 1, 46),
        "Icon10": ("icon_10/Icon10_%04d.png", 1, 46),
        "WildCard": ("wild/Wild_%04d.png", 1, 37),
        "Bonus": ("bonus/Bonus_%04d.png", 1, 43),
        "Scatter": ("free_spins/FreeSpins_%04d.png", 1, 48),
    },
    machine=Machine(box=BOXES["phone"], tablet=BOXES["tablet"], draws_lines=True, front=front, display=page()),
    pictures=repeated(
        f"{ZONE}/shine/Shine_%03d.png", 1, 20, [(130, 130, lambda i=i: glitter((i + 1) / 6)) for i in range(6)]
    )
    | repeated(f"{ZONE}/glitter/%02d.png", 1, 6, [(130, 130, lambda i=i: glitter((i + 1) / 7)) for i in range(6)])
    | repeated(
        f"{ZONE}/frame_pink/frame_pink_%03d.png",
        0,
        6,
        [(240, 220, lambda i=i: rim(i, "#ff6ab8", "#ffd0ec")) for i in range(3)],
    )
    | repeated(
        f"{ZONE}/frame_turquoise/frame_turquoise_%03d.png",
        0,
        6,
        [(240, 220, lambda i=i: rim(i, "#2cd0d8", "#c8fffb")) for i in range(3)],
    )
    | repeated(f"{ZONE}/going_crazy/%02d.png", 1, 6, [(166, 457, lambda i=i: hope(i / 2)) for i in (0, 1, 2, 1)])
    | {
        f"{ZONE}/lovers.png": (332, 152, lovers),
        f"{ZONE}/heart.png": sized(44, treasures.heart),
        f"{ZONE}/coin.png": (64, 64, lambda: coin()),
        f"{ZONE}/fairy.png": (170, 230, fairy),
        f"{ZONE}/magic_wand.png": (130, 130, treasures.wand),
        f"{ZONE}/coach.png": sized(230, travel.carriage),
        f"{ZONE}/cinderella.png": (
            240,
            400,
            lambda: people.princess(lambda **look: figures.standing(("chest", "hip"), **look)),
        ),
        f"{ZONE}/wardrobe.png": (600, 540, wardrobe),
    }
    | {f"{ZONE}/rags_{i}.png": (130, 130, lambda i=i: dress(RAGS[i], i)) for i in range(len(RAGS))}
    | {
        f"{ZONE}/rags_{i}_pressed.png": (130, 130, lambda i=i: at(65, 68, 0.92, dress(RAGS[i], i)))
        for i in range(len(RAGS))
    }
    | {f"{ZONE}/dress_{name}.png": (130, 130, lambda colors=colors: dress(colors)) for name, colors in DRESSES.items()}
    | {
        f"{ZONE}/gift_{place}.png": sized(150, lambda colors=colors: treasures.gift(colors))
        for place, colors in enumerate(GIFT_COLORS)
    }
    | {
        f"{ZONE}/gift_{place}_pressed.png": sized(150, lambda colors=colors: at(65, 68, 0.92, treasures.gift(colors)))
        for place, colors in enumerate(GIFT_COLORS)
    },
    files={
        "kiss.ccbi": KISS,
        "spell.ccbi": SPELL,
        "fairy.ccbi": FAIRY,
        "fireworks.ccbi": FIREWORKS,
        "again.ccbi": AGAIN,
        "particle_hearts.plist": HEARTS,
        "particle_coins.plist": COINS,
        "mega.ccbi": MEGA,
        **{f"dress_{kind}.ccbi": dress_layout(kind) for kind in range(len(RAGS))},
        "reward.ccbi": REWARD,
        "lady.ccbi": LADY,
        "gift.ccbi": GIFT,
        "result.ccbi": RESULT,
        "partition.ccbi": PARTITION,
        "won.ccbi": WON,
        "bonus.ccbi": BONUS,
    },
    settings={
        "Game": {
            "RoundPreCompletionActions": ["AnimateKiss"],
            "Animation": {"kissAnimationDuration": 1.9, "fairy flight duration": 1.6},
            "Popup": {
                "MegaWin": {
                    "ccbFileName": f"{ZONE}_mega.ccbi",
                    "AtlasDescriptorTags": ["general", ZONE],
                    "CoinParticleSystem": {
                        "CoinParticleSystemContainerNodeTagPath": MEGA.root.path("coins"),
                        "CoinParticleSystemStartDelay": 0.5,
                    },
                }
            },
            "Audio": {
                "sound for icon win": f"{ZONE}_%s.wav",
                "sound for kiss": "QZ_congrats.wav",
                "sound for reel to wild": "DB_sparkle_animation.wav",
            },
        },
        "Bonus": {
            "WelcomePage": {"startButtonTagPath": HELLO.path("start")},
            "GameplayPage": {"gameplayItemsMenuTagPath": DRESSING.path("items")},
            "MultiplierSelectionPage": {"multiplierItemsMenuTagPath": PRESENTS.path("items")},
            "CongratulationPage": END_TAGS,
            "Audio": POPUP_SOUNDS,
        },
    },
    weights={"WildCard": 2, "Scatter": 2.7},
    sounds={f"{ZONE}_sfx_{name}.wav": file for name, file in SOUNDS.items()}
    | {f"{ZONE}_{rule}.wav": "slots_win.wav" for _, rule in RULES},
    texts={
        f"{ZONE}_string_with_free_rounds_count": "Free spins left: %d",
        f"{ZONE}_scatter_retriggerFormat": "%d more free spins!",
        f"{ZONE}_bonus_rules": (
            "The fairy turns rags into dresses. Three of a colour are yours, and a gift multiplies what they are worth."
        ),
    }
    | {
        f"{ZONE}_bonus_congrats_formula_description_{kind}": words
        for kind, words in (
            ("Regular", "Bet per line x dress x gift"),
            ("BonusMult", "Bet per line x dress x gift x bonus multiplier"),
            ("ScatterMult", "Bet per line x dress x gift x free spins' multiplier"),
            ("ScatterBonusMult", "Bet per line x dress x gift x both multipliers"),
        )
    },
    bonus_steps=STEPS,
    server={
        "Symbols": called(RULES),
        "Features": {
            "Kisses": {"Pair": ["Icon10", "Icon9"], "EitherWay": True, "Multipliers": {"1": 6, "2": 3, "5": 1}},
            "FairyReel": {"Kind": "WildReels", "Tells": "ScatterChangingWildReel"},
        },
    },
    plays={
        "Icon6": {"speed": 28},
        "Icon7": {"speed": 27},
        "Icon8": {"speed": 26},
        "Icon9": {"speed": 30},
        "Icon10": {"speed": 30},
        "WildCard": {"speed": 24},
        "Bonus": {"speed": 28},
        "Scatter": {"speed": 32},
    },
    landed=film(f"{ZONE}/shine/Shine_%03d.png", speed=30, repeats=False),
    place=[(*BOXES[device][:2], 830.4, 456.72003) for device in BOXES],
    symbol_size=(166.08, 152.24),
    look={
        "Margins": {"Below": 28, "Above": 44},
        "Bonus": {"Seconds": 2},
        "Scatter": {"Seconds": 2},
        "Anticipation": {"StoppingGap": 2, "Foreground": film(f"{ZONE}/going_crazy/%02d.png", speed=12)},
        "Lines": {"Seconds": 1.5},
        "Foreground": {"Film": film(f"{ZONE}/frame_pink/frame_pink_%03d.png", speed=12, size=(240.81601, 220.74802))},
        "WinValue": {
            "FontName": "SeriesOrbit.ttf",
            "FontSize": 36,
            "Color": "FFFB00",
            "StrokeColor": "422402",
            "StrokeSize": 2,
        },
        "WinPopups": {"Mega": 6100},
    },
    rules=(
        (
            "Icon10",
            "Cinderella and the Prince kiss when they stand side by side. That pays up to five times your total bet.",
        ),
        (
            "WildCard",
            "Stands for every symbol but those on their signs. In free spins the good fairy turns a whole reel wild.",
        ),
        ("Scatter", "Three coaches anywhere bring eight free spins, and all wins are doubled."),
        ("Bonus", "Three glass slippers lead to Cinderella's room."),
    ),
)
