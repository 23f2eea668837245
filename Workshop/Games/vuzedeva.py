"""Royal Feast: thrones fall onto reels that the player buys, free spins are wine in a cup, and stairs lead to the
crown."""

from draw import at, ball, crown, rounded, shape, star, symbol, text
from draw_zavevir import win_frame
from game_files import Machine, levels
from layouts import (
    BOARD_BUTTON,
    BOARD_WIN,
    CREAM,
    GOLD,
    MIDDLE,
    TITLE,
    WHITE,
    Node,
    board,
    board_page,
    button,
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
    summary_board,
    timeline,
    title,
)
from motifs import around, circle, curve, ellipse, people, sunbeams, treasures
from motifs.scenery import ballroom, curtain
from sheets import alone, gradients
from slot_kit import CELL, FRAMES, Game, blurred, called, moving

ZONE = "vuzedeva"
COLORS = "#ffd27a", "#b01c3c", "#3c0418"
DARK = "#3a0410"
LEFT, BOTTOM, WIDTH, HEIGHT = 176, 130, 690, 340  # thrones have their buttons above, and the cup stands on the right
REEL = WIDTH // 5
CUP = "VuzeDevaIconScatterRetrigger"


# ---- What stands on the table, each in a box of 130 × 130


def chalice(full=1.0):
    """Of wine."""
    wine = (
        f'<ellipse cx="65" cy="{26 + 22 * (1 - full):.0f}" rx="{36 - 4 * (1 - full):.0f}" ry="10" fill="url(#wine)"'
        ' stroke="#5c0018" stroke-width="2.4"/>'
    )
    return gradients(wine=("#ff6a9a", "#b8123c"), cup=("#fffbd0", "#ffd23a", "#c2780a")) + symbol(
        shape("M36,124 Q38,110 58,106 V88 H72 V106 Q92,110 94,124 Z", "url(#cup)", "#5d2a04", 4)
        + shape("M24,24 Q20,80 65,94 Q110,80 106,24 Z", "url(#cup)", "#5d2a04", 4.4)
        + '<ellipse cx="65" cy="24" rx="41" ry="13" fill="url(#darkGold)" stroke="#5d2a04" stroke-width="4"/>'
        + wine
        + ball(65, 62, 9, "redBall", "#5c000c")
        + ball(40, 56, 6, "blue", "#0b3f9c")
        + ball(90, 56, 6, "blue", "#0b3f9c")
        + curve("M32,40 Q34,62 46,76", "#fff", 5, 0.6)
    )


def roast():
    return gradients(meat=("#ffd08a", "#d9782a", "#8a340a"), leaf=("#c8ff7a", "#35b51f", "#0c6a12")) + symbol(
        ellipse(65, 104, 61, 20, "url(#gold)", "#5d2a04", 4)
        + shape(
            "M14,100 Q4,84 22,84 Q28,72 38,86 Z M116,100 Q126,84 108,84 Q102,72 92,86 Z", "url(#leaf)", "#0b4d0c", 3
        )
        + shape(
            "M24,88 Q16,38 62,34 Q86,30 98,50 Q112,66 104,88 Q92,106 64,106 Q34,106 24,88 Z",
            "url(#meat)",
            "#3a1604",
            4.4,
        )
        + shape(
            "M84,62 Q104,34 116,18 Q112,6 122,8 Q132,14 124,22 Q118,44 102,80 Q84,84 84,62 Z",
            "url(#meat)",
            "#3a1604",
            4,
        )
        + shape(
            "M112,16 L122,24 M112,16 Q108,4 118,4 Q122,-2 128,4 Q134,10 126,14 Q126,22 122,24 Z",
            "#fffaf0",
            "#3a1604",
            3,
        )
        + curve("M36,58 Q42,46 58,44", "#fff", 7, 0.6)
        + curve("M46,78 Q60,88 78,82", "#8a340a", 4, 0.6)
    )


def tall_throne():
    """As high as a reel."""
    studs = "".join(
        circle(x, y, 3.6, "#ffe27a", "#5d2a04", 1.4) for y in range(100, 226, 26) for x in (40, 98)
    ) + "".join(circle(69, y, 3, "#ffe27a", "#5d2a04", 1.2, 0.8) for y in (232, 246))
    letters = "".join(text(69, 122 + i * 35, 38, letter, "url(#gold)", DARK, 7) for i, letter in enumerate("WILD"))
    leg = (
        shape("M10,236 H30 V300 H34 L28,336 H12 L8,300 H10 Z", "url(#gold)", "#5d2a04", 4)
        + rounded(4, 222, 32, 18, 8, "url(#gold)", "#5d2a04", 4)
        + ball(20, 216, 9, "redBall", "#5c000c")
    )
    return (
        gradients(velvet=("#ff6a86", "#c8143c", "#6c0018"))
        + '<ellipse cx="69" cy="170" rx="69" ry="170" fill="url(#glow)" opacity="0.55"/>'
        + symbol(
            shape(
                "M18,262 V84 Q18,62 38,56 Q50,30 69,26 Q88,30 100,56 Q120,62 120,84 V262 Z", "url(#gold)", "#5d2a04", 5
            )
            + shape(
                "M30,254 V92 Q32,74 48,70 Q58,48 69,46 Q80,48 90,70 Q106,74 108,92 V254 Z", "url(#velvet)", "#4a0010", 4
            )
            + studs
            + at(69, 30, 0.44, crown())
            + letters
            + rounded(24, 256, 90, 24, 10, "url(#velvet)", "#4a0010", 4)
            + rounded(20, 278, 98, 18, 5, "url(#gold)", "#5d2a04", 4)
            + leg
            + f'<g transform="translate(138 0) scale(-1 1)">{leg}</g>'
        )
    )


def throne_button(state):
    """Bought, it shines."""
    back = {
        "": ("#e85a7c", "#a01438", "#5c0420"),
        "_pressed": ("#fff8c0", "#ffc81c", "#c07404"),
        "_disabled": ("#a89ca8", "#6c606c", "#3c343c"),
    }[state]
    sign = (
        curve("M78,38 L88,50 L106,26", "#0c6a1c", 11) + curve("M78,38 L88,50 L106,26", "#8cf05a", 6)
        if state == "_pressed"
        else text(92, 48, 40, "+", "#fff", DARK, 6)
    )
    return gradients(**{f"seat{state}": back}) + symbol(
        rounded(3, 3, 118, 54, 14, f"url(#seat{state})", "#2a0410", 4)
        + rounded(7, 7, 110, 46, 11, "none", "#ffe9a0", 2)
        + at(40, 30, 0.42, treasures.throne())
        + sign
    )


def disc():
    """Under a symbol that wins."""
    return (
        gradients(cloth=("#ff8aa0", "#b8143c", "#5c0420"))
        + circle(65, 65, 62, "url(#cloth)", "#ffd84a", 4, 0.85)
        + "".join(f'<path d="{star(x, y, 6, 2.4, 4)}" fill="#ffe9a0"/>' for x, y in around(65, 65, 52, 12))
    )


def crowned_frame(frame):
    return win_frame(frame) + f'<g transform="translate(80 12)">{at(0, 0, 0.24, crown())}</g>'


# ---- The cup beside the reels: 98 wide, with the rim 260 above its foot

BOWL = "M22,40 Q0,140 12,180 Q24,226 49,230 Q74,226 86,180 Q98,140 76,40 Z"


def glass():
    return (
        symbol(shape("M44,228 H54 V272 Q78,274 82,286 Q49,296 16,286 Q20,274 44,272 Z", "#dff0ff", "#5a7aa8", 3))
        + f'<path d="{BOWL}" fill="#e8f6ff" fill-opacity="0.2" stroke="#8ab0d8" stroke-width="4"/>'
        + ellipse(49, 40, 27, 6, "none", "#c8e4ff", 3)
        + curve("M18,110 Q12,150 22,186", "#fff", 7, 0.65)
        + curve("M80,96 Q84,126 80,150", "#fff", 4, 0.45)
    )


def cloche():
    return symbol(
        shape("M4,150 Q2,40 49,34 Q96,40 94,150 Z", "url(#silver)", "#3a4458", 4)
        + ball(49, 28, 8, "yellowBall", "#6b3300")
        + rounded(0, 146, 98, 12, 5, "url(#gold)", "#5d2a04", 3)
        + curve("M20,70 Q14,100 16,130", "#fff", 8, 0.7)
    ) + gradients(silver=("#ffffff", "#c8d4e4", "#7c8ca4"))


def table():
    return gradients(cloth=("#ffffff", "#e8e0f0", "#b0a0c4")) + symbol(
        shape(
            "M2,12 Q49,-4 96,12 L92,56 Q78,48 70,58 Q60,48 49,58 Q38,48 28,58 Q20,48 6,56 Z",
            "url(#cloth)",
            "#5c4a70",
            3,
        )
        + ellipse(49, 12, 46, 9, "#fffaff", "#5c4a70", 3)
    )


def constant(key, value):
    return {key: [(0, value)]}


def cup_layout():
    away, there, gone = (0, -420), (0, 0), (0, -130)
    names = "ShowCupTimeline", "HideFrontTimeline", "HideCupTimeline", "HideTableTimeline", "hide all"
    cup = dict(
        zip(
            names,
            (
                {"position": [(0, away), (0.7, there, "backOut 1.2")]},
                constant("position", there),
                {"position": [(0, there), (0.5, away, "sineIn")]},
                constant("position", away),
                constant("position", away),
            ),
        )
    )
    board = dict(
        zip(
            names,
            (
                {"position": [(0, gone), (0.5, there, "sineOut")]},
                constant("position", there),
                constant("position", there),
                {"position": [(0, there), (0.4, gone, "sineIn")]},
                constant("position", gone),
            ),
        )
    )
    cover = {
        "ShowCupTimeline": constant("opacity", 255),
        "HideFrontTimeline": {
            "position": [(0, (49, 204)), (0.6, (49, 330), "sineIn")],
            "opacity": [(0, 255), (0.3, 255), (0.6, 0)],
        },
    }
    marks = [sprite(f"{ZONE}/mark.png", visible=False) for _ in range(30)]
    fill = node(
        sprite(f"{ZONE}/surface.png", (35, 0), tag=1),
        node(include(f"{ZONE}_bubbles.ccbi", tag=1), at=(0, 0), tag=2),
        sprite(f"{ZONE}/level.png", (-8, 0), tag=3),
        at=(14, 122),
        tag=3,
    )
    wine = Node(
        "ClippingNode",
        sprite(f"{ZONE}/mask.png", (-14, 4), anchor=(0, 1), opacity=1, tag=1),
        sprite(f"{ZONE}/wine.png", (-14, -82), anchor=(0, 0)),
        position=(14, 122),
        stencilNodeTag=1,
        tag=2,
    )
    return layout(
        "Free spins are wine in this cup.",
        node(sprite(f"{ZONE}/table.png", (49, 26)), at=gone, during=board),
        node(
            wine,
            fill,
            sprite(f"{ZONE}/glass.png", (0, 40), anchor=(0, 0)),
            node(*marks, at=(14, 122), size=(70, 168), tag=4),
            sprite(f"{ZONE}/cloche.png", (49, 204), opacity=0, during=cover),
            at=away,
            tag=1,
            during=cup,
        ),
        size=(98, 360),
        timelines=[timeline(name, seconds) for name, seconds in zip(names, (0.7, 0.6, 0.5, 0.4, 0.01))],
    )


def bubbles():
    rise = [
        sprite(
            f"{ZONE}/bubble.png",
            (14 + i * 17 % 44, -60),
            scale=0.5 + i % 3 * 0.2,
            opacity=0,
            during={
                "Default Timeline": {
                    "position": [
                        (0, (14 + i * 17 % 44, -60)),
                        (0.1 + i * 0.2, (14 + i * 17 % 44, -60)),
                        (0.9 + i * 0.2, (18 + i * 17 % 40, -6)),
                    ],
                    "opacity": [
                        (0, 0),
                        (0.1 + i * 0.2, 0),
                        (0.2 + i * 0.2, 220),
                        (0.8 + i * 0.2, 220),
                        (0.9 + i * 0.2, 0),
                    ],
                }
            },
        )
        for i in range(6)
    ]
    return layout(
        "They rise in the wine.",
        *rise,
        size=(70, 60),
        timelines=[timeline("Default Timeline", 2.1, next="Default Timeline"), timeline("hide", 0.01)],
    )


ADDED = layout(
    "More free spins have been poured.",
    node(
        sprite("rays.png", scale=0.34, opacity=200),
        label("+1", 62, (0, 0), GOLD, font=TITLE, stroke=6, tag=1),
        at=(49, 40),
        scale=0,
        tag=1,
        during={"AddingRoundsTimeline": {"scale": [(0, 0), (0.35, 1, "backOut 2"), (1.1, 1), (1.4, 0, "sineIn")]}},
    ),
    size=(98, 80),
    timelines=[timeline("AddingRoundsTimeline", 1.4)],
)


# ---- The thrones


def throne_layout():
    at_rest = {"position": [(0, (69, 170))], "opacity": [(0, 255)]}
    return layout(
        "It falls onto a reel that is bought.",
        sprite(
            f"{ZONE}/throne.png",
            (69, 170),
            opacity=0,
            during={
                "ShowThroneTimeline": {
                    "position": [
                        (0, (69, 520)),
                        (0.12, (69, 170), "sineIn"),
                        (0.22, (69, 184), "sineOut"),
                        (0.34, (69, 170), "sineIn"),
                    ],
                    "opacity": [(0, 255)],
                },
                "HideThroneTimeline": {
                    "position": [(0, (69, 170)), (0.3, (69, 520), "sineIn")],
                    "opacity": [(0, 255), (0.2, 255), (0.3, 0)],
                },
                "StopThroneAnimationsTimeline": at_rest,
                "WinLineThroneTimeline": at_rest | {"scale": [(0, 1), (0.4, 1.06, "sineInOut"), (0.8, 1, "sineInOut")]},
            },
        ),
        size=(REEL, HEIGHT),
        timelines=[
            timeline("ShowThroneTimeline", 0.34),
            timeline("HideThroneTimeline", 0.3),
            timeline("StopThroneAnimationsTimeline", 0.01),
            timeline("WinLineThroneTimeline", 0.8, next="WinLineThroneTimeline"),
        ],
    )


THRONE_LIGHT = layout(
    "Light behind a throne while the reels spin.",
    sprite(
        "slots/suspense.png",
        (69, 170),
        scale=(0.86, 0.85),
        opacity=0,
        during={
            "StartBGThroneTimeline": {
                "opacity": [(0, 0), (0.4, 255, "sineInOut"), (0.8, 90, "sineInOut"), (1.2, 255, "sineInOut")]
            }
        },
    ),
    size=(REEL, HEIGHT),
    timelines=[timeline("StartBGThroneTimeline", 1.2), timeline("StopBGThroneTimeline", 0.01)],
)
INTRO = layout(
    "What the thrones are for.",
    node(
        plate((660, 330), MIDDLE),
        title("Your reels, your thrones", (622, 432), size=44),
        sprite(f"{ZONE}/throne.png", (312, 322), scale=0.8),
        label(
            (
                "Touch a throne above a reel: the whole reel is wild, for as long as you like. The sign beside the"
                " reels tells what a round costs then."
            ),
            24,
            (620, 330),
            width=440,
        ),
        menu(plate_button("OK", (620, 222), tag=2), tag=1),
        size=(1136, 640),
        tag=1,
        during={"start": {"scale": [(0, 0.6), (0.4, 1, "backOut 2")]}},
    ),
    timelines=[timeline("start", 0.4)],
)


# ---- The bonus game: five rows of four stairs

ROWS = [(96, 700), (172, 620), (240, 540), (300, 464), (352, 396)]  # height and width of each


def stair(light=False):
    """160 × 74."""
    top = ("#fff4d0", "#ffd27a") if light else ("#ff8aa0", "#d0244c")
    return (
        gradients(**{f"carpet{light}": top}, **{f"stone{light}": ("#f4ecff", "#b0a0cc")})
        + rounded(2, 30, 156, 42, 4, f"url(#stone{light})", "#3c2c54", 3)
        + shape("M14,4 H146 L158,32 H2 Z", f"url(#carpet{light})", "#5c0420", 3)
        + curve("M10,44 H150", "#fff", 3, 0.6)
    )


def throne_room():
    """Stairs of stone under those of the game. The picture is seen larger than it is."""

    def slab(y, width):
        wide, top = (width + 70) / 1.25, 640 - (320 + (y + 36 - 320) / 1.25)
        return (
            rounded(568 - wide / 2, top, wide, 640, 3, "#e4d8f0", "#3c2c54", 3)
            + f'<path d="M{568 - wide / 2 + 4:.0f},{top + 9:.0f} h{wide - 8:.0f}" stroke="#fff" stroke-width="5"'
            ' opacity="0.8"/>'
        )

    carpet = "".join(
        rounded(568 - width / 2.5, 640 - (320 + (y + 36 - 320) / 1.25), width / 1.25, 640, 0, "#b01c3c", "#5c0420", 2)
        for y, width in ROWS[::-1]
    )
    stones = "".join(slab(*row) for row in ROWS[::-1])
    return ballroom() + alone(stones) + alone(f'<g opacity="0.9">{carpet}</g>') + alone(curtain(width=130))


def places(row):
    y, width = ROWS[row]
    return [(568 + (i - 1.5) * width / 4, y, width / 4 / 164) for i in range(4)]


def decoration(row):
    """A glow for each stair, arrows over them, and shades."""
    kinds = (("glow", 1, 0), ("arrow", 6, 46), ("shade", 11, 0))
    return node(
        *(
            sprite(f"{ZONE}/stair_{kind}.png", (x, y + above * scale), scale=scale, opacity=0, tag=first + i)
            for kind, first, above in kinds
            for i, (x, y, scale) in enumerate(places(row))
        ),
        tag=row + 1,
    )


CROWN = layout(
    "The throne, and the crown over it.",
    sprite(
        f"{ZONE}/rays.png",
        (75, 92),
        opacity=0,
        during={
            "Glow Timeline": {"opacity": [(0, 0), (0.4, 255), (0.9, 0)]},
            "Took throne Timeline": {
                "opacity": [(0, 0), (0.4, 255), (3.6, 255), (4, 0)],
                "rotation": [(0, 0), (4, 120)],
            },
        },
    ),
    sprite(f"{ZONE}/small_throne.png", (75, 62)),
    sprite(
        f"{ZONE}/crown.png",
        (75, 136),
        during={
            "Glow Timeline": {"scale": [(0, 1), (0.4, 1.25, "sineInOut"), (0.9, 1, "sineInOut")]},
            "Fall Timeline": {
                "position": [(0, (75, 136)), (0.3, (75, 152), "sineOut"), (1.3, (190, -330), "sineIn")],
                "rotation": [(0, 0), (0.3, -10), (1.3, 260)],
            },
            "Took throne Timeline": {
                "scale": [(0, 1), (0.6, 1.7, "backOut 2"), (4, 1.7)],
                "position": [(0, (75, 136)), (0.6, (75, 120)), (4, (75, 120))],
            },
        },
    ),
    size=(150, 190),
    timelines=[timeline("Glow Timeline", 0.9), timeline("Fall Timeline", 1.4), timeline("Took throne Timeline", 4)],
)
CLIMB = layout(
    "What to do.",
    title(
        "Pick a stair on your way to the throne!", (300, 24), size=30, during={"Default Timeline": pulse(1.4, by=1.06)}
    ),
    size=(600, 48),
    timelines=[timeline("Default Timeline", 1.4, next="Default Timeline")],
)


WELCOME = board(
    "The bonus game's welcome.",
    plate((700, 360), MIDDLE),
    title("vuzedeva_Bonus_Title", (568, 440), size=56),
    label("vuzedeva_Bonus_Rules", 26, (568, 334), width=600),
    menu(plate_button("START", (568, 206), tag=1), tag=1),
)
SUMMARY = summary_board()
STAIRS = page(
    include(f"{ZONE}_crown.ccbi", (493, 372), name="CrownAnimationCCB"),
    node(
        *(
            menu(
                *(
                    Node(
                        "SpriteMenuItem",
                        normal=f"{ZONE}/stair.png",
                        selected=f"{ZONE}/stair_lit.png",
                        disabled=f"{ZONE}/stair.png",
                        anchor=(0.5, 0.5),
                        position=(x, y),
                        scale=scale,
                        tag=i + 1,
                    )
                    for i, (x, y, scale) in enumerate(places(row))
                ),
                tag=row + 1,
            )
            for row in range(len(ROWS) - 1, -1, -1)
        ),
        name="GameButtonsContainer",
    ),
    node(*map(decoration, range(len(ROWS))), name="ButtonAnimationsContainer"),
    include(f"{ZONE}_climb.ccbi", (268, 10), name="MotivationLabelCCB"),
    plate((200, 50), (256, 520)),
    label("Picks left", 20, (236, 520), CREAM),
    label("5", 32, (322, 521), name="PicksLeftLabel"),
    plate((200, 50), (880, 520)),
    label("Win", 20, (820, 520), CREAM),
    label("0", 32, (894, 521), GOLD, name="WinLabel"),
    *(
        label("0", size, (0, 0), color, font=TITLE, stroke=5, visible=False, name=name)
        for name, size, color in (
            ("WinLabelPrototype", 60, GOLD),
            ("UnselectedLabelPrototype", 40, WHITE),
            ("LoseLabelPrototype", 44, "#ff8a9a"),
        )
    ),
)
BONUS = layout(
    "The way to the throne. Its pages are the room, the welcome, the stairs and the summary.",
    scene_page(f"{ZONE}_stairs.png"),
    board_page(f"{ZONE}_welcome.ccbi"),
    STAIRS,
    board_page(f"{ZONE}_summary.ccbi"),
)
BONUS_PATHS = {
    name: STAIRS.path(name)
    for name in (
        "CrownAnimationCCB",
        "GameButtonsContainer",
        "ButtonAnimationsContainer",
        "MotivationLabelCCB",
        "PicksLeftLabel",
        "WinLabel",
        "WinLabelPrototype",
        "UnselectedLabelPrototype",
        "LoseLabelPrototype",
    )
} | {"StartGameButton": BOARD_BUTTON, "BackToGameButton": BOARD_BUTTON, "SummaryWinLabel": BOARD_WIN}


# ---- The hall


def hall(game):
    return ballroom() + alone(curtain(width=150)) + at(196, 450, 1.1, treasures.throne()) + at(940, 450, 0.95, roast())


def retriggers():
    """The film of a cup that lands in free spins."""
    form = f"{ZONE}/moving/{CUP}_%02d.png"
    return {
        form % (i + 1): form % (FRAMES - i + 1) if i > FRAMES // 2 else (*CELL, lambda i=i: moving(chalice, i))
        for i in range(FRAMES)
    }


class FeastMachine(Machine):
    """With a page for the logo, and the number of free spins on the cup's table."""

    def layout(self, zone, game, device, size):
        whole = super().layout(zone, game, device, size)
        whole.root.children[2].children.append(
            label("8", 34, (945, 124), "#8c0c30", font=TITLE, outline="#ffffff", stroke=3, tag=3)
        )
        whole.root.children.append(page(sprite(f"{ZONE}/logo.png", (945, 300), tag=1)))
        return whole


# Of wild reels by their numbers, in bets on a line: as much as they add to what a round wins on average.
PRICES = {
    reels: price
    for price, sets in (
        (100, "0 1 2"),
        (30, "3"),
        (10, "4"),
        (690, "01 02 12"),
        (300, "03 13 23"),
        (165, "04 14 24"),
        (105, "34"),
        (2600, "012"),
        (2100, "013 023 123"),
        (1300, "014 024 124"),
        (900, "034 134 234"),
        (9200, "0123"),
        (6900, "0124"),
        (6800, "0134 0234 1234"),
        (34000, "01234"),
    )
    for reels in sets.split()
}
THRONES, BUTTONS, LIGHTS, COST, CUPS, MORE = range(500, 506)
GAME = Game(
    "VuzeDeva",
    "Royal Feast",
    COLORS,
    [people.king, people.queen, people.princess, people.knight, roast],
    wild=treasures.throne,
    scatter=chalice,
    bonus=crown,
    scene=hall,
    icon=people.king,
    backgrounds={"stairs": throne_room},
    extra={CUP: chalice},
    pictures={
        f"{ZONE}/blurred/{CUP}.png": (65, 65, lambda: blurred(chalice)),
        f"{ZONE}/throne.png": (138, 340, tall_throne),
        f"{ZONE}/main/substrate.png": (130, 130, disc),
        f"{ZONE}/flying_cup.png": (130, 130, chalice),
        f"{ZONE}/glass.png": (98, 300, glass),
        f"{ZONE}/wine.png": (
            98,
            300,
            lambda: gradients(claret=("#ff5a8a", "#c8143c", "#6c0420")) + f'<path d="{BOWL}" fill="url(#claret)"/>',
        ),
        f"{ZONE}/mask.png": (98, 300, lambda: '<rect width="98" height="300" fill="#fff"/>'),
        f"{ZONE}/surface.png": (60, 14, lambda: ellipse(30, 7, 29, 6, "#ff8ab0", "#a8143c", 1.6)),
        f"{ZONE}/bubble.png": (14, 14, lambda: circle(7, 7, 5.6, "#ffd0e0", "#fff", 1.6, 0.8)),
        f"{ZONE}/mark.png": (30, 5, lambda: rounded(1, 1, 28, 3, 1.5, "#fff")),
        f"{ZONE}/level.png": (26, 22, lambda: shape("M2,2 L24,11 L2,20 Z", "url(#gold)", "#5d2a04", 2.4)),
        f"{ZONE}/cloche.png": (98, 162, cloche),
        f"{ZONE}/table.png": (98, 62, table),
        f"{ZONE}/logo.png": (
            98,
            210,
            lambda: symbol(
                rounded(4, 30, 90, 170, 14, "#8c0c30", "#2a0410", 4)
                + rounded(9, 35, 80, 160, 10, "none", "url(#gold)", 3)
                + at(49, 30, 0.46, crown())
                + text(49, 96, 30, "Royal", "url(#gold)", DARK, 5, "Lobster Two")
                + text(49, 128, 30, "Feast", "url(#gold)", DARK, 5, "Lobster Two")
                + at(49, 164, 0.4, chalice())
            ),
        ),
        f"{ZONE}/stair.png": (160, 74, stair),
        f"{ZONE}/stair_lit.png": (160, 74, lambda: stair(True)),
        f"{ZONE}/stair_glow.png": (160, 74, lambda: rounded(2, 2, 156, 70, 8, "#fff3a0")),
        f"{ZONE}/stair_shade.png": (160, 74, lambda: rounded(2, 2, 156, 70, 8, "#140820")),
        f"{ZONE}/stair_arrow.png": (
            50,
            44,
            lambda: symbol(shape("M25,40 L4,18 H16 V4 H34 V18 H46 Z", "url(#gold)", "#5d2a04", 3)),
        ),
        f"{ZONE}/crown.png": (130, 130, crown),
        f"{ZONE}/small_throne.png": (130, 130, treasures.throne),
        f"{ZONE}/rays.png": (
            220,
            220,
            lambda: '<circle cx="110" cy="110" r="108" fill="url(#glow)"/>' + sunbeams(110, 110, 108, 14, opacity=0.6),
        ),
    }
    | {
        f"{ZONE}/throne_button{state}.png": (124, 62, lambda state=state: throne_button(state))
        for state in ("", "_pressed", "_disabled")
    }
    | {f"{ZONE}/crowned/{i + 1:02}.png": (*CELL, lambda i=i: crowned_frame(i)) for i in range(4)}
    | retriggers(),
    animations={CUP: {"FramePathFormat": f"{ZONE}/moving/{CUP}_%02d.png", "FramesCount": FRAMES}},
    files={
        "cup.ccbi": cup_layout(),
        "bubbles.ccbi": bubbles(),
        "added.ccbi": ADDED,
        "throne.ccbi": throne_layout(),
        "throne_light.ccbi": THRONE_LIGHT,
        "intro.ccbi": INTRO,
        "bonus.ccbi": BONUS,
        "crown.ccbi": CROWN,
        "climb.ccbi": CLIMB,
        "welcome.ccbi": WELCOME,
        "summary.ccbi": SUMMARY,
    },
    machine=FeastMachine(
        box=(LEFT, BOTTOM, WIDTH, HEIGHT),
        draws_lines=True,
        behind=[
            node(
                *(include(f"{ZONE}_throne_light.ccbi", (LEFT + i * REEL, BOTTOM), tag=i) for i in range(5)), tag=LIGHTS
            )
        ],
        front=[
            node(*(include(f"{ZONE}_throne.ccbi", (LEFT + i * REEL, BOTTOM), tag=i) for i in range(5)), tag=THRONES),
            menu(
                *(
                    button(
                        f"{ZONE}/throne_button", (LEFT + (i + 0.5) * REEL, 529), states=("pressed", "disabled"), tag=i
                    )
                    for i in range(5)
                ),
                tag=BUTTONS,
            ),
            node(
                plate((100, 130), (945, 300)),
                label("A round costs", 17, (945, 330), CREAM, width=84),
                label("0", 24, (945, 274), GOLD, tag=1),
                visible=False,
                tag=COST,
            ),
            include(f"{ZONE}_cup.ccbi", (896, 100), tag=CUPS),
            include(f"{ZONE}_added.ccbi", (896, 420), tag=MORE),
        ],
    ),
    settings={
        "Game": {
            "WildReelFeature": {
                "TagPaths": {
                    "WildReelsContainer": str(THRONES),
                    "WildReelButtonsMenu": str(BUTTONS),
                    "WildReelBGsContainer": str(LIGHTS),
                    "WildReelFeatureCostScoreboard": str(COST),
                    "WildReelFeatureCostLabel": f"{COST},1",
                    "VuzeDevaLogo": "1",
                },
                "Timelines": {
                    name: name
                    for name in (
                        "ShowThroneTimeline",
                        "HideThroneTimeline",
                        "WinLineThroneTimeline",
                        "StopThroneAnimationsTimeline",
                        "StartBGThroneTimeline",
                        "StopBGThroneTimeline",
                    )
                },
            },
            "ScatterRetriggerFeature": {
                "FlyingCupFramePath": f"{ZONE}/flying_cup.png",
                "FlyingCupDestinationOffset": (78, 60),
                "TagPaths": {
                    "WineCupCCB": str(CUPS),
                    "CupBarMainMeterContainer": f"{CUPS},1,4",
                    "LevelArrowNode": f"{CUPS},1,3,3",
                    "LevelTopLiquidNode": f"{CUPS},1,3,1",
                    "LevelLiquidMaskNode": f"{CUPS},1,2,1",
                    "CupBubblesCCB": f"{CUPS},1,3,2,1",
                    "CupBubblesContainer": f"{CUPS},1,3,2",
                    "AddedRoundsLabelCCB": str(MORE),
                    "AddedRoundsLabel": f"{MORE},1,1",
                },
                "Timelines": {
                    name: name
                    for name in (
                        "ShowCupTimeline",
                        "HideCupTimeline",
                        "HideTableTimeline",
                        "HideFrontTimeline",
                        "AddingRoundsTimeline",
                    )
                },
            },
            "InfoLayer": {"TagPaths": {"FreeSpinsLabel": "3"}},
            **{
                f"WildReelFeatureCostLabel_{device}": 88
                for device in ("Phone_1x", "Phone_2x", "Tablet_1x", "Tablet_2x")
            },
            "Popup": {
                "WelcomePopup": {
                    "WelcomePopupInterfaceFile": f"{ZONE}_intro.ccbi",
                    "WelcomePopupKeyForUserDefault": "VuzeDevaWelcomePopup",
                    "StartButtonTagPath": "1,1,2",
                }
            },
            "SlotMachine": {
                "HighIconPayRules": ["King", "Queen"],
                "MediumIconPayRules": ["Princess", "Knight"],
                "HighLineDrawerFrameName": f"frames:4, frameRate:8 @ size:({REEL}*113) @{ZONE}/crowned/%02d.png",
                "MediumLineDrawerFrameName": f"frames:4, frameRate:8 @ size:({REEL}*113) @slots/frame/%02d.png",
                "GoingCrazyBackgroundData": "slots/suspense.png",
            },
            "Audio": {
                "sound for icon win": f"{ZONE}_%s.wav",
                "sound for low icon win": "slots_win.wav",
                "activated wild reel sound": "firework_bang.wav",
                "deactivated wild reel sound": "DB_reel_stop.wav",
                "scatter retrigger icon sound": "Gift_Free_Rounds.wav",
            },
        },
        "Bonus": {
            "TagPaths": BONUS_PATHS,
            "Audio": {
                "BackgroundMusic": "Music/bonus_game.ogg",
                "WelcomePopupOpenSound": "Gift_Free_Rounds.wav",
                "WelcomePopupCloseSound": "button_click.wav",
                "SummaryPopupSound": "Gift_Level_Up.wav",
                "SummaryPopupCloseSound": "button_click.wav",
                "SummaryCounterWinSound": "coins.wav",
                "PickStairSound": "button_click.wav",
                "SuccessPickedStairSound": "SB_collect.wav",
                "CrownBigWinSound": "QZ_congrats.wav",
                "GameOverSound": "slots_reel_stop.wav",
                "CrownFallingSound": "DB_reel_stop.wav",
            },
        },
    },
    weights={"WildCard": 2.7},
    sounds={f"{ZONE}_{name}.wav": "SB_collect.wav" for name in ("King", "Queen", "Princess", "Knight")},
    texts={
        "vuzedeva_string_with_free_rounds_count": "Free spins",  # the cup has their number
        "vuzedeva_Bonus_GameOver": "The end",
        "vuzedeva_Bonus_Title": "The way to the throne",
        "vuzedeva_Bonus_Rules": (
            "Pick a stair in each row. All that they hold is added up, until one ends your way. From the last row you"
            " take the crown."
        ),
    },
    lobby={"ZoneId": 109, "MinRank": "7", "ZoneData": {"OrderId": 9, "MaxTotalCost": 5000}},
    bonus_steps=levels([10, 15, 20, 30], [15, 25, 40], [25, 40, 60], [40, 60, 100], [80, 150, 300]),
    server={
        "Symbols": called(
            (
                ("Icon9", "King"),
                ("Icon8", "Queen"),
                ("Icon7", "Princess"),
                ("Icon6", "Knight"),
                ("Icon5", "Roast"),
            )
        ),
        "PayTable": [
            {"Item": "VuzeDevaWildReelsVariation", "Name": reels, "Value": price} for reels, price in PRICES.items()
        ],
        "InFreeRounds": {
            "Symbols": {"Scatter": None, "IconScatterRetrigger": {"Weight": 2, "Feature": "FreeRounds"}},
            "Features": {
                "FreeRounds": {
                    "Symbol": "IconScatterRetrigger",
                    "Scatters": 1,
                    "Rounds": {str(i): i for i in range(1, 6)},
                }
            },
        },
        "Features": {"BoughtWildReels": {"Item": "VuzeDevaWildReelsVariation"}},
    },
    rules=(
        (
            "WildCard",
            (
                "Stands for every symbol but the wine and the crown. Buy a throne above a reel, and the whole reel is"
                " wild."
            ),
        ),
        (
            "Scatter",
            "Three cups of wine bring eight free spins, and all wins are doubled. Each cup that comes then adds one.",
        ),
        ("Bonus", "Three crowns lead to the stairs: pick one in each row on your way to the throne."),
    ),
)
