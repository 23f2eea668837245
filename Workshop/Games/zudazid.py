"""Northern Raid: a Viking who fills a reel multiplies the win, cuts symbols in two, or lets the other reels spin
again."""
import math

from draw import at, rounded, shape, star, symbol
from game_files import Machine, option
from layouts import (
    BOARD_BUTTON,
    BOARD_WIN,
    CREAM,
    GOLD,
    TITLE,
    appear,
    board_page,
    button,
    fade,
    include,
    label,
    layout,
    menu,
    node,
    page,
    plate,
    pulse,
    scene_page,
    sprite,
    summary_board,
    timeline,
    welcome_board,
)
from motifs import circle, curve, ellipse, people, scaled, sunbeams
from motifs.scenery import hills, mountains, sea, sky
from sheets import alone, gradients
from signs import caption
from slot_kit import Game, drawn_lines, pay_rules, win_sounds

ZONE = "zudazid"
COLORS = "#ffe09a", "#b8481c", "#3c1408"
INK = "#241408"


# ---- Three Vikings, from head to foot


def warrior():
    return people.person(
        lady=False,
        skin="rosy",
        hair="flowing",
        color="red",
        eyes="#2a9cc0",
        wears="ermine",
        cloth=("#ff9a6a", "#c8341c", "#6b0c08"),
        edge="#2c0404",
        hat="horned",
        beard="long",
        moustache="long",
        brows="stern",
    )


def shield_maiden():
    return people.person(
        skin="fair",
        hair="braids",
        color="blond",
        eyes="#2f9c5c",
        wears="armour",
        hat="horned",
        brows="bold",
        lips=("#ff8a7a", "#d8404a", "#7b0c20"),
        turn=0.5,
    )


def chieftain():
    return people.person(
        lady=False,
        skin="tanned",
        hair="flowing",
        color="white",
        eyes="#7a5ae0",
        wears="ermine",
        cloth=("#a8c8ff", "#3c64b4", "#14285c"),
        edge="#081030",
        hat="crown",
        beard="full",
        moustache=True,
        brows="bold",
        patch=True,
    )


# Their picture, the coat, what is on the shield, and the light behind them.
VIKINGS = {
    "Icon9": (warrior, ("#ff9a6a", "#c8341c", "#6b0c08"), "#d8301c", ("#ffb86a", "#8c1c14", "#2c0404")),
    "Icon8": (shield_maiden, ("#d8ffb8", "#4ca84c", "#145424"), "#2c9c4c", ("#d8ff9a", "#14684c", "#042414")),
    "Icon7": (chieftain, ("#a8c8ff", "#3c64b4", "#14285c"), "#3c64d8", ("#a8d8ff", "#24448c", "#081030")),
}
STEEL = gradients(blade=("#ffffff", "#c4d0e8", "#6a7a9e", "#a4b2d0"), handle=("#e0a060", "#a0602c", "#5c3010"))


def axe(x, y, turn, size=1):
    """Its handle's middle is at the place."""
    blade = shape("M4,-74 Q30,-96 46,-86 Q38,-62 46,-34 Q30,-26 4,-46 Z", "url(#blade)", "#1c2640", 4) + curve(
        "M40,-80 Q33,-61 40,-41", "#fff", 3.4, 0.8
    )
    return (
        f'<g transform="translate({x} {y}) rotate({turn}) scale({size})">'
        + shape("M-5,-92 H6 L7,92 H-6 Z", "url(#handle)", INK, 4)
        + blade
        + shape("M-9,-70 H9 V-50 H-9 Z", "url(#gold)", "#6b3300", 3)
        + curve("M-5,40 L6,50 M-5,56 L6,66 M-5,72 L6,82", "#f4d09c", 3.4)
        + "</g>"
    )


def round_shield(x, y, size, color):
    studs = "".join(
        circle(round(44 * math.cos(a), 1), round(44 * math.sin(a), 1), 3.4, "#fff6c0", "#6b3300", 1.6)
        for a in (math.tau * i / 10 for i in range(10))
    )
    return (
        f'<g transform="translate({x} {y}) scale({size})">'
        + circle(0, 0, 50, "url(#blade)", "#1c2640", 4)
        + circle(0, 0, 40, "#f8ecd0", "#1c2640", 3)
        + f'<path d="M0,0 V-40 A40,40 0 0 1 40,0 Z M0,0 V40 A40,40 0 0 1 -40,0 Z" fill="{color}"/>'
        + circle(0, 0, 40, "none", "#1c2640", 3)
        + studs
        + circle(0, 0, 13, "url(#gold)", "#6b3300", 4)
        + ellipse(-4, -5, 4, 2.6, "#fff", opacity=0.8)
        + "</g>"
    )


def mirrored(body):
    return body + f'<g transform="translate(160 0) scale(-1 1)">{body}</g>'


def figure(name, swing, held=None):
    """160 × 400; the arm is lifted by so many degrees. It holds an axe, or something else."""
    head, coat, color, _ = VIKINGS[name]
    skin = people.SKIN["tanned" if name == "Icon7" else "rosy"]
    fur = "".join(f"l6,{11 if i % 2 else 8} l6,-{11 if i % 2 else 8} " for i in range(9))
    legs = mirrored(
        shape("M46,296 H76 L74,356 H50 Z", "url(#wool)", INK, 4)
        + shape("M44,338 H78 L77,378 Q76,388 66,388 H32 Q26,380 46,370 Z", "url(#boot)", INK, 4)
        + curve("M46,350 L76,358 M46,362 L76,350", "#f4d09c", 3.4, 0.8)
        + shape("M41,330 H81 V343 H41 Z", "#f0e4d0", "#6a5a4c", 3)
    )
    coat_ = (
        shape("M36,236 H124 L134,306 Q80,322 26,306 Z", "url(#coat)", INK, 4)
        + curve("M58,256 L52,308 M80,256 V314 M102,256 L108,308", "#000", 3, 0.25)
        + shape(f"M26,300 {fur}L134,306 Q80,324 26,306 Z", "#f0e4d0", "#6a5a4c", 3)
        + shape("M36,150 H124 L126,250 H34 Z", "url(#coat)", INK, 4)
        + curve("M80,160 V236", "#000", 3, 0.25)
        + curve("M66,182 H94 M66,202 H94 M66,222 H94", "#f4d09c", 4)
    )
    belt = (
        shape("M33,234 H127 V256 H33 Z", "url(#boot)", INK, 4)
        + rounded(66, 230, 28, 30, 5, "url(#gold)", "#6b3300", 4)
        + circle(80, 245, 5, "url(#redBall)", "#5c000c", 2.4)
    )
    arm = (
        f'<g transform="rotate({-swing} 126 168)">'
        + (axe(134, 250, 172, 0.8) if held is None else held)
        + shape("M112,152 Q146,152 148,188 L146,232 H126 L122,190 Z", "url(#coat)", INK, 4)
        + shape("M124,212 H149 V228 H125 Z", "url(#gold)", "#6b3300", 3)
        + circle(139, 236, 12, skin[1], skin[3], 4)
        + "</g>"
    )
    colors = STEEL + gradients(
        coat=coat, wool=("#8c7458", "#5c4428", "#2c1c0c"), boot=("#b07840", "#6e3e18", "#341806")
    )
    face, isLifted = f'<g transform="translate(4 20) scale(1.17)">{alone(head())}</g>', swing > 60
    return alone(
        colors
        + symbol(legs + coat_ + belt + ("" if isLifted else arm) + round_shield(32, 232, 0.74, color))
        + face
        + (symbol(arm) if isLifted else "")
    )


def tall(name, rows, swing=0, strike=False):
    """Over so many cells of 160 × 133."""
    height = {2: 266, 3: 400}[rows]
    light = VIKINGS[name][3]
    beams = sunbeams(80, 120, 420, 14, wide=0.17, turn=swing / 90, color="#fff6c0", opacity=0.5 if strike else 0.2)
    spark = shape(star(80, 330, 74, 30, 11), "#fffbd0", "#ff9a1c", 6) if strike else ""
    return (
        f'<clipPath id="window"><rect x="4" y="4" width="152" height="{height - 8}" rx="14"/></clipPath>'
        + gradients(card=light)
        + f'<g clip-path="url(#window)"><rect width="160" height="{height}"'
        f' fill="url(#card)"/>{beams}{spark}{figure(name, swing)}</g>'
        + rounded(4, 4, 152, height - 8, 14, "none", light[2], 7)
        + rounded(4, 4, 152, height - 8, 14, "none", "url(#gold)", 4)
    )


def smaller(scale, draw):
    return lambda: scaled(scale, draw())


# ---- Other symbols


def drakkar():
    oars = "".join(curve(f"M{x},92 L{x - 10},116", "#7a4a1c", 4.4) for x in range(42, 96, 13))
    hull = shape(
        (
            "M14,70 Q4,58 8,36 Q2,30 8,24 Q18,22 20,34 Q20,56 34,70 H92 Q108,64 110,40 Q114,26 124,30 Q128,38 120,42"
            " Q122,66 112,84 Q100,102 66,102 Q28,102 14,70 Z"
        ),
        "url(#hull)",
        INK,
        4.4,
    )
    sail = shape("M34,16 Q66,26 96,14 Q104,40 94,62 Q64,52 36,64 Q44,40 34,16 Z", "#fff6e0", INK, 4) + "".join(
        f'<path d="M{x},{y} q4,22 0,44" fill="none" stroke="#d8301c" stroke-width="9"/>'
        for x, y in ((48, 17), (67, 16), (85, 14))
    )
    shields = "".join(
        circle(x, 78, 8, color, INK, 3) + circle(x, 78, 2.4, "#ffe27a")
        for x, color in ((36, "#d8301c"), (54, "#f8ecd0"), (72, "#3c64d8"), (90, "#f8ecd0"))
    )
    return alone(
        gradients(hull=("#e0a060", "#a0602c", "#4c2408"))
        + symbol(
            curve("M65,8 V72", INK, 9)
            + curve("M65,8 V72", "#c88a4a", 4)
            + sail
            + oars
            + hull
            + shields
            + curve("M10,112 Q24,104 38,112 T66,112 T94,112 T122,112", "#8ce0ff", 6)
        )
    )


def drinking_horn():
    return alone(
        gradients(horn=("#fffdf0", "#f0cc8c", "#8c5c24"))
        + symbol(
            shape("M22,30 Q24,96 112,112 Q122,112 118,100 Q82,84 82,26 Z", "url(#horn)", INK, 4.6)
            + curve("M34,44 Q40,82 92,102", "#fff", 6, 0.7)
            + ellipse(52, 28, 31, 12, "url(#gold)", "#6b3300", 4)
            + ellipse(52, 26, 22, 7, "#fff8dc", "#b87a1c", 3)
            + "".join(circle(x, y, r, "#fffdf0", "#d8a83c", 2) for x, y, r in ((40, 20, 8), (54, 16, 10), (67, 21, 7)))
            + shape("M28,58 L84,50 L86,62 L32,72 Z", "url(#gold)", "#6b3300", 3.4)
            + circle(58, 61, 5.6, "url(#redBall)", "#5c000c", 2.4)
            + circle(117, 108, 6, "url(#gold)", "#6b3300", 3)
        )
    )


def crossed_axes():
    return alone(
        STEEL
        + symbol(
            axe(65, 66, 42, 0.66)
            + '<g transform="translate(130 0) scale(-1 1)">'
            + axe(65, 66, 42, 0.66)
            + "</g>"
            + round_shield(65, 66, 0.68, "#d8301c")
        )
    )


def runestone():
    runes = (
        "M48,38 V62 M48,44 L58,52 M48,52 L58,60 M74,36 V60 M74,38 L84,46 L74,52 M48,74 V98 M48,76 L60,98 V74 M74,72 V96"
        " M66,80 L82,72 M66,90 L82,82"
    )
    return alone(
        gradients(stone=("#e0ecff", "#8c9cc0", "#3c4870"))
        + symbol(
            shape("M26,120 L18,58 Q22,14 60,8 Q104,6 110,54 L106,120 Z", "url(#stone)", "#141c34", 4.6)
            + curve("M30,58 Q34,24 60,20", "#fff", 6, 0.6)
            + curve(runes, "#0c3c5c", 9)
            + curve(runes, "#7af0ff", 4.6)
        )
    )


def wheel(size, planks=12):
    """The target, with its middle at the origin."""
    rings = "".join(
        circle(0, 0, round(size * part), color, "#3c1408", size / 60)
        for part, color in (
            (0.86, "#f8ecd0"),
            (0.66, "#d8301c"),
            (0.46, "#f8ecd0"),
            (0.27, "#d8301c"),
            (0.1, "#ffd84a"),
        )
    )
    lines = "".join(
        f'<path d="M0,0 L{size * math.cos(a):.1f},{size * math.sin(a):.1f}" stroke="#3c1408"'
        f' stroke-width="{size / 50:.1f}" opacity="0.35"/>'
        for a in (math.tau * i / planks for i in range(planks))
    )
    studs = "".join(
        circle(
            round(size * 0.94 * math.cos(a), 1),
            round(size * 0.94 * math.sin(a), 1),
            size * 0.035,
            "url(#gold)",
            "#6b3300",
            size / 90,
        )
        for a in (math.tau * (i + 0.5) / planks for i in range(planks))
    )
    return circle(0, 0, size, "url(#darkGold)", "#2c0c04", size / 22) + rings + lines + studs


KNIFE = (
    shape("M0,-44 Q12,-26 9,8 H-7 Q-9,-20 0,-44 Z", "url(#blade)", "#1c2640", 3.4)
    + curve("M1,-34 V4", "#fff", 2.6, 0.8)
    + shape("M-14,7 H15 V14 H-14 Z", "url(#gold)", "#6b3300", 3)
    + shape("M-6,14 H7 L8,42 Q0,48 -7,42 Z", "url(#handle)", INK, 3.4)
    + circle(0.5, 41, 3, "url(#gold)")
)


def target():
    knives = "".join(
        f'<g transform="translate({x} {y}) rotate({turn}) scale(0.72)">{KNIFE}</g>'
        for x, y, turn in ((44, 80, 130), (86, 62, 218))
    )
    return alone(STEEL + symbol(f'<g transform="translate(65 65)">{wheel(58)}</g>' + knives))


def fjord(game=None):
    """In the evening, before the ships leave."""
    post = (
        shape("M30,640 V120 Q34,70 70,60 Q104,58 100,96 Q86,84 76,102 V640 Z", "url(#post)", INK, 5)
        + curve("M53,160" + " q18,16 0,32 q-18,16 0,32" * 7, "#ffd84a", 6)
        + curve("M53,160" + " q-18,16 0,32 q18,16 0,32" * 7, "#c8742c", 6)
        + circle(72, 82, 5, "#ffe27a", INK, 3)
    )
    return (
        sky("dusk", (568, 190))
        + mountains(390, ("#c4b0dc", "#6c5c9c", "#342c64"))
        + sea(380, ("#ffc88a", "#7c6cb4", "#241c54"), 568)
        + at(250, 396, 1.1, drakkar())
        + at(890, 402, 1.2, drakkar())
        + hills(560, ("#7c8c5c", "#2c3c24"), 1, 12)
        + gradients(post=("#b8743c", "#6e3a14", "#2c1404"))
        + post
        + f'<g transform="translate(1136 0) scale(-1 1)">{post}</g>'
    )


# ---- Films over a reel: the arm goes up, and strikes

SWINGS = 0, 45, 100, 150, 170, 120, 50, 0


def blows(name):
    """The frames between those that there are repeat the ones before."""
    pictures = {
        f"{ZONE}/films/{name}_{3 * step:03}.png": (
            120,
            300,
            smaller(0.75, lambda swing=swing, step=step: tall(name, 3, swing, step > 5)),
        )
        for step, swing in enumerate(SWINGS)
    }
    return pictures | {
        f"{ZONE}/films/{name}_{3 * step:03}.png": f"{ZONE}/films/{name}_{3 * (step % len(SWINGS)):03}.png"
        for step in range(len(SWINGS), 40)
    }


def winning(name):
    """Two and three cells high."""
    return (
        {
            f"{ZONE}/moving/{name}_2_{step + 1:02}.png": (
                120,
                200,
                smaller(0.75, lambda swing=swing: tall(name, 2, swing)),
            )
            for step, swing in enumerate((0, 120, 165))
        }
        | {
            f"{ZONE}/moving/{name}_2_{step:02}.png": f"{ZONE}/moving/{name}_2_{other:02}.png"
            for step, other in ((4, 3), (5, 2), (6, 1))
        }
        | {f"{ZONE}/moving/{name}_3_{step + 1:02}.png": f"{ZONE}/films/{name}_{3 * step:03}.png" for step in range(8)}
    )


def half(draw, side):
    """Of a symbol that the axe has cut."""
    edge = "M62,-4 L74,22 L56,50 L76,78 L54,104 L66,134"
    return (
        f'<clipPath id="cut"><path d="{edge} {"H-6 V-4" if side < 0 else "H136 V-4"} Z"/></clipPath>'
        f'<g clip-path="url(#cut)">{alone(draw())}</g>'
    ) + curve(edge, "#fff", 3, 0.7)


def northern_lights():
    """400 × 130."""
    bands = "".join(
        f'<path d="M{x},{112 - 22 * math.sin(x / 62):.0f}'
        f" L{x + 3 * math.sin(x / 31):.0f},{14 - 10 * math.sin(x / 40):.0f} h11"
        f' L{x + 9},{112 - 22 * math.sin((x + 9) / 62):.0f} Z" fill="url(#light)"'
        f' opacity="{0.55 + 0.4 * math.sin(x / 23):.2f}"/>'
        for x in range(4, 386, 8)
    )
    return (
        '<linearGradient id="light" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#b04cf0"'
        ' stop-opacity="0"/><stop offset="0.55" stop-color="#4cf0b8" stop-opacity="0.8"/><stop offset="1"'
        ' stop-color="#c8ffd8" stop-opacity="0.1"/></linearGradient>'
    ) + bands


# ---- The bonus game: knives against a wheel

KNIVES = 9
WHEEL, RADIUS, WOMAN = (585, 330), 165, (300, 320)
TURN = 1.2  # seconds; a knife hits after two thirds
PLACES = [
    (
        (round(0.72 * RADIUS * math.cos(a)), round(0.72 * RADIUS * math.sin(a)))
        if i % 3
        else (round(0.34 * RADIUS * math.cos(a)), round(0.34 * RADIUS * math.sin(a)))
    )
    for i, a in enumerate(math.tau * i / KNIVES + 0.4 for i in range(KNIVES))
]
GO = "run transformation"


def thrower(swing, armed):
    """280 × 400, with room for her arms."""
    knife = f'<g transform="translate(139 262) rotate(180)">{KNIFE}</g>' if armed else ""
    return (
        ellipse(140, 388, 62, 9, "#000", opacity=0.35)
        + f'<g transform="translate(60 0)">{figure("Icon8", swing, held=knife)}</g>'
    )


def jetty():
    """1136 × 170: what she and the wheel stand on."""
    planks = "".join(
        f'<path d="M{568 + (x - 568) * 0.9:.0f},20 L{568 + (x - 568) * 1.25:.0f},170'
        f' H{568 + (x + 60 - 568) * 1.25:.0f} L{568 + (x + 60 - 568) * 0.9:.0f},20 Z"'
        f' fill="{("#c08450", "#a86c3c", "#b47844")[i % 3]}" stroke="{INK}" stroke-width="3"/>'
        + circle(round(568 + (x + 30 - 568) * 0.94), 34, 3.4, INK, opacity=0.6)
        for i, x in enumerate(range(-92, 1200, 60))
    )
    return (
        planks
        + shape("M-6,10 H1142 V28 H-6 Z", "#e0a468", INK, 4)
        + curve("M0,15 H1136", "#fff", 3, 0.5)
        + '<path d="M0,28 H1136 V48 H0 Z" fill="#000" opacity="0.18"/>'
    )


def easel():
    """320 × 360, behind the wheel."""
    legs = "M160,10 L34,344 M160,10 L286,344 M160,10 V330 M70,260 H250"
    return (
        ellipse(160, 344, 150, 12, "#000", opacity=0.3)
        + curve(legs, INK, 24)
        + curve(legs, "#a8683c", 15)
        + curve("M154,16 L32,336 M280,336 L164,30", "#e0a468", 4)
    )


def flight(place):
    """Of the knife, from her hand."""
    end = WHEEL[0] + place[0] - WOMAN[0], WHEEL[1] + place[1] - WOMAN[1]
    return {
        "visible": [(0, False), (0.35, True), (TURN * 2 / 3, False)],
        "position": [(0.35, 60, 130), (TURN * 2 / 3, *end)],
        "rotation": [(0.35, 0), (TURN * 2 / 3, 810)],
    }


THROWS = [f"Throw {i + 1}" for i in range(KNIVES)]
FILES = {
    "caption.ccbi": caption("Northern Raid"),
    "lights.ccbi": layout(
        "Northern lights, for free spins.",
        sprite(
            f"{ZONE}/lights.png",
            (0, 0),
            scale=3,
            opacity=0,
            during={"Show": fade(0, 255, 1.5), "Hide": fade(255, 0, 1)},
        ),
        size=(0, 0),
        timelines=[timeline("Show", 1.5), timeline("Hide", 1)],
    ),
    "multiplier_value_animation.ccbi": layout(
        "How much a round is worth.",
        sprite("glow.png", (100, 100), scale=4, during={"Default Timeline": appear(0.5, scale=4)}),
        label(
            "",
            90,
            (100, 100),
            GOLD,
            font=TITLE,
            stroke=6,
            tag=623,
            during={"Default Timeline": appear(0.5)},
        ),
        size=(200, 200),
        timelines=[timeline("Default Timeline", 0.5)],
    ),
    "woman.ccbi": layout(
        "She throws knives.",
        sprite(
            f"{ZONE}/thrower.png", (0, 0), during={name: {"visible": [(0, False), (TURN, True)]} for name in THROWS}
        ),
        sprite(
            f"{ZONE}/thrower_lifted.png",
            (0, 0),
            visible=False,
            during={name: {"visible": [(0, True), (0.35, False)]} for name in THROWS},
        ),
        sprite(
            f"{ZONE}/thrower_done.png",
            (0, 0),
            visible=False,
            during={name: {"visible": [(0, False), (0.35, True), (TURN, False)]} for name in THROWS},
        ),
        sprite(
            f"{ZONE}/knife.png",
            (0, 0),
            visible=False,
            during={name: flight(place) for name, place in zip(THROWS, PLACES)},
        ),
        size=(0, 0),
        timelines=[timeline(name, TURN) for name in THROWS],
    ),
    "wheel.ccbi": layout(
        "The wheel that she throws at.",
        node(
            sprite(f"{ZONE}/wheel.png", (0, 0)),
            node(
                *(
                    sprite(f"{ZONE}/knife.png", place, rotation=150 + 23 * i, visible=False, tag=i)
                    for i, place in enumerate(PLACES)
                ),
                tag=2,
            ),
            tag=1,
            during={GO: {"rotation": [(0, 0), (TURN * 2 / 3, 720, "sineInOut"), (TURN * 0.75, 712), (TURN, 720)]}},
        ),
        size=(0, 0),
        timelines=[timeline(GO, TURN)],
    ),
    "value.ccbi": layout(
        "What a knife has won.",
        node(
            label(
                "",
                42,
                (0, 0),
                CREAM,
                stroke=5,
                tag=0,
                during={GO: {"scale": [(0, 0), (0.4, 1.2, "backOut 2"), (0.8, 1.2)]}},
            ),
            tag=6,
        ),
        size=(0, 0),
        timelines=[timeline(GO, 0.8)],
    ),
    "knives.ccbi": layout(
        "The knives that are left.",
        menu(
            *(button(f"{ZONE}/knife_button", (340 + 74 * i, 84), tag=i) for i in range(KNIVES)),
            tag=1,
            during={GO: pulse(0.5, by=1.04)},
        ),
        size=(1136, 640),
        timelines=[timeline(GO, 0.5)],
    ),
    "welcome.ccbi": welcome_board("Knives at the Wheel", f"{ZONE}_rules", comes=GO),
    "summary.ccbi": summary_board(comes=GO),
}
THROWING = page(
    sprite(f"{ZONE}/jetty.png", (568, 86), scale=1.25),
    sprite(f"{ZONE}/easel.png", (WHEEL[0], 270)),
    include(f"{ZONE}_woman.ccbi", WOMAN, name="woman"),
    include(f"{ZONE}_wheel.ccbi", WHEEL, name="wheel"),
    node(
        *(include(f"{ZONE}_value.ccbi", (WHEEL[0] + x, WHEEL[1] + y), tag=i) for i, (x, y) in enumerate(PLACES)),
        name="values",
    ),
    include(f"{ZONE}_knives.ccbi", (0, 0), name="knives"),
    plate((210, 96), (880, 410)),
    label("Win", 22, (880, 438)),
    label("0", 38, (880, 400), CREAM, name="win"),
    plate((210, 96), (880, 290)),
    label("Multiplier", 22, (880, 318)),
    label("x1", 38, (880, 280), GOLD, name="multiplier"),
)
FILES["bonus.ccbi"] = layout(
    "Knives at a wheel. Its pages are the scene, the welcome, the wheel and the summary.",
    scene_page(f"{ZONE}_scene.png"),
    board_page(f"{ZONE}_welcome.ccbi"),
    THROWING,
    board_page(f"{ZONE}_summary.ccbi"),
)
BONUS_SETTINGS = {
    "TagPaths": {
        "WelcomePopupAnimationNode": "1",
        "StartButton": BOARD_BUTTON,
        "TotalWinLabel": THROWING.path("win"),
        "MultiplierLabel": THROWING.path("multiplier"),
        "KnifesContainerNode": THROWING.path("knives") + ",1",
        "WomanThrowsNode": THROWING.path("woman"),
        "WheelAnimationNode": THROWING.path("wheel"),
        "StuckedKnifesContainerNode": THROWING.path("wheel") + ",1,2",
        "StuckKnifeRecoveryNode": THROWING.path("values"),
        "BackButton": BOARD_BUTTON,
        "SummaryPopupAnimationNode": "1",
        "CongratulationWinLabel": BOARD_WIN,
    },
    "Formats": {
        "CongratsWinLabelFormat": "+%s",
        "KnifeMultiplierLabelFormat": "+x%s",
        "AddKnifeLabelFormat": "+%s knives",
        "UpdateBonusMultiplierFormat": "x%d",
    },
    "Timelines": {"PopupDisappearTimelineName": "hide", "WomanThrowsTimelineName": "Throw %d"},
    "AnimationParameters": {
        "CongratulationPopupShowingDelay": 3.2,
        "FinalWinIncreaseDuration": 1.5,
        "RecoveryEndAnimationDelay": 0.6,
    },
    "Audio": {
        "BackgroundMusic": "Music/bonus_game.ogg",
        "SoundPopupWelcome": "Gift_Free_Rounds.wav",
        "SoundPopupWelcomeClose": "button_click.wav",
        "SoundPickKnife": "SB_startspin.wav",
        "SoundPopupSummary": "Gift_Level_Up.wav",
        "SoundPopupSummaryClose": "button_click.wav",
        "SoundCounterWin": "coins.wav",
    },
}
PRIZES = [("Multiplier", value) for value in (5, 10, 10, 15, 20, 25, 30, 50)] + [
    ("ExtraSelection", 1),
    ("ExtraSelection", 2),
    ("BonusMultiplier", 1),
    ("BonusMultiplier", 2),
]
STEPS = [
    {
        "Decision": "Pick",
        "Options": [option(count, "Selection", count, 1, name=f"Knives{count}") for count in (4, 5, 6)],
    },
    {
        "Decision": "Shells",
        "Options": [option(11 + place, kind, value) for place, (kind, value) in enumerate(PRIZES)],
    },
]


# ---- The game

NAMES = pay_rules("Warrior", "Shield Maiden", "Chieftain", "Ship", "Horn")
BIG = [f"Zudazid{name}" for name in VIKINGS]
BOXES = {"phone": (168, 130, 800, 400), "tablet": (132, 164, 760, 450)}
LIGHTS = {"phone": (568, 440), "tablet": (512, 540)}


def chieftains(kind):
    """He fills a reel."""
    return {"Symbol": "Icon7", "FillsReel": True, "Chance": 0.006, "In": "PaidRounds", "Rewards": [kind]}


GAME = Game(
    "Zudazid",
    "Northern Raid",
    COLORS,
    [warrior, shield_maiden, chieftain, drakkar, drinking_horn],
    wild=crossed_axes,
    scatter=runestone,
    bonus=target,
    icon=warrior,
    scene=fjord,
    files=FILES,
    bonus_steps=STEPS,
    machine=Machine(
        box=BOXES["phone"],
        tablet=BOXES["tablet"],
        draws_lines=True,
        behind=lambda device: [include(f"{ZONE}_lights.ccbi", LIGHTS[device], tag=25)],
        front=lambda device: [
            include(f"{ZONE}_caption.ccbi", (LIGHTS[device][0], BOXES[device][1] - 16), scale=0.9, tag=31)
        ],
    ),
    pictures={
        f"{ZONE}/{big}_{rows}.png": (160, 266 if rows == 2 else 400, lambda name=name, rows=rows: tall(name, rows))
        for name, big in zip(VIKINGS, BIG)
        for rows in (2, 3)
    }
    | {key: picture for name in VIKINGS for part in (blows(name), winning(name)) for key, picture in part.items()}
    | {
        f"{ZONE}/lights.png": (400, 130, northern_lights),
        f"{ZONE}/knife.png": (60, 110, lambda: STEEL + f'<g transform="translate(30 54)">{KNIFE}</g>'),
        f"{ZONE}/knife_button.png": (
            72,
            110,
            lambda: STEEL
            + rounded(4, 4, 64, 102, 14, "url(#darkGold)", INK, 4)
            + f'<g transform="translate(36 54)">{KNIFE}</g>',
        ),
        f"{ZONE}/knife_button_pressed.png": (
            72,
            110,
            lambda: STEEL
            + rounded(4, 4, 64, 102, 14, "url(#gold)", INK, 4)
            + f'<g transform="translate(36 56) scale(0.94)">{KNIFE}</g>',
        ),
        f"{ZONE}/wheel.png": (
            2 * RADIUS + 20,
            2 * RADIUS + 20,
            lambda: f'<g transform="translate({RADIUS + 10} {RADIUS + 10})">{wheel(RADIUS)}</g>',
        ),
        f"{ZONE}/jetty.png": (1136, 170, jetty),
        f"{ZONE}/easel.png": (320, 360, easel),
        f"{ZONE}/thrower.png": (280, 400, lambda: thrower(0, True)),
        f"{ZONE}/thrower_lifted.png": (280, 400, lambda: thrower(165, True)),
        f"{ZONE}/thrower_done.png": (280, 400, lambda: thrower(75, False)),
    },
    animations={
        f"{big}_{rows}": {
            "FramePathFormat": f"{ZONE}/moving/{name}_{rows}_%02d.png",
            "FramesCount": 6 if rows == 2 else 8,
        }
        for name, big in zip(VIKINGS, BIG)
        for rows in (2, 3)
    },
    settings={
        "Game": {
            "RoundPreCompletionActions": ["RoundMultiplier", "RivivUzEdovedo", "SpecialIconsAnimation"],
            "FirstOfManyMatrixStatesActions": ["WarriorAnimation", "FreezeReels"],
            "MatrixStateCompletionActions": ["WinningLinesAnimation"],
            "MatrixStateTransitionActions": ["NextMatrixState", "Respin"],
            "PostLastOfManyMatrixStatesActions": ["UnfreezeReels"],
            "InfoLayer": {"TagPaths": {"GameCaptionNode": "31"}},
            "TagPaths": {"BackgroundNode": "25"},
            "Timelines": {"ShowScatterBackgroundTimeline": "Show", "HideScatterBackgroundTimeline": "Hide"},
            "Line": drawn_lines(8),
            "SlotMachine": {"IconBigNames": BIG, "BigIconSizes": [2, 3], "BigIconsNameFormat": "%s_%d"},
            "Features": {
                "FeatureTriggerIconNames": [BIG[1], BIG[2], BIG[0]],
                "FeaturesFrameNameFormats": {big: f"{ZONE}/films/{name}_%03d.png" for name, big in zip(VIKINGS, BIG)},
                "FeatureAnimationScaledSize": (184, 460),
                "FeatureAnimationFPS": 40,
                "LeftPartOfCuttedIconFrameFormat": f"{ZONE}/halves/%s_left.png",
                "RightPartOfCuttedIconFrameFormat": f"{ZONE}/halves/%s_right.png",
                "SmallIconSize": (130, 130),
            },
            "Audio": {
                "sound for icon win": f"{ZONE}_win_%s.wav",
                "sound for big icon appearing": "slots_scatter.wav",
                "sound for multiplier woman animation": "SB_flying_multiplier_moves.wav",
                "sound for wheel of fortune man animation": "SB_electric.wav",
                "sound for respin warrior animation": "SB_bellring.wav",
            },
        },
        "Bonus": BONUS_SETTINGS,
    },
    sounds=win_sounds(ZONE, NAMES),
    texts={
        f"{ZONE}_rules": (
            "Touch a knife, and she throws it at the wheel. What it hits adds to your win, multiplies it, or gives you"
            " more knives."
        )
    },
    weights={"WildCard": 0.8, "Icon7": 5, "Icon8": 4, "Icon9": 3},
    server={
        "Symbols": {name: {"PayRule": rule} | ({"Tall": 2} if name in VIKINGS else {}) for name, rule in NAMES},
        "Features": {
            "Bonus": {"IgnoresMultiplier": True},
            "Multiplier": {
                "Kind": "Fortune",
                "Symbol": "Icon8",
                "FillsReel": True,
                "Chance": 0.006,
                "Rewards": [
                    {"Type": "RoundMultiplier", "Value": value, "Weight": weight}
                    for value, weight in ((2, 5), (3, 3), (5, 1))
                ],
            },
            "CutWilds": {
                "Kind": "ChangingCells",
                "Trigger": "Icon7",
                "FillsReel": True,
                "Chance": 0.003,
                "Count": [3, 5],
                "Marks": {"ToDelete": True},
                "Data": {"RivivUzEdovedoRewardType": "WildCard"},
            },
            "CutBonus": {"Kind": "Fortune"} | chieftains({"Type": "Bonus", "Game": ZONE}),
            "CutScatters": {"Kind": "Fortune"} | chieftains({"Type": "Scatter", "Value": 8}),
            "Respins": {
                "Kind": "StickyRespins",
                "Symbols": "Icon9",
                "FillsReel": True,
                "Chance": 0.003,
                "Needed": 3,
                "Rounds": [3, 5],
                "NewOnes": 0.08,
                "Name": "Warrior",
            },
        },
    },
    rules=(
        ("Icon9", "Warriors who fill a reel stay there, and the other reels spin again."),
        ("Icon8", "A shield maiden who fills a reel multiplies all wins of the spin."),
        (
            "Icon7",
            (
                "A chieftain who fills a reel cuts symbols in two. Wild cards, bonus symbols or runestones take their"
                " place."
            ),
        ),
        ("Bonus", "Three of them lead to the knives, three runestones to free spins."),
    ),
)
GAME.pictures |= {
    f"{ZONE}/halves/{GAME.item(name)}_{word}.png": (130, 130, lambda draw=draw, side=side: half(draw, side))
    for name, draw in GAME.symbols().items()
    for word, side in (("left", -1), ("right", 1))
}
