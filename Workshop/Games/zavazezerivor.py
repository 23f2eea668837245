"""Madame Fortuna: her cards burn, and new ones fall."""
import math
from functools import partial

from draw import at, rounded, shape, star, symbol, text
from game_files import Machine, Replaced, levels
from layouts import (
    CREAM,
    GOLD,
    MIDDLE,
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
    summary,
    timeline,
    title,
)
from motifs import animals, circle, curve, ellipse, emblems, figures, people, scaled, scenery, sunbeams, treasures
from sheets import alone, gradients
from slot_kit import Game, blurred

ZONE = "zavazezerivor"
COLORS = "#ffc86a", "#a02a8c", "#2c0640"
INK = "#1c0630"


# ---- Symbols


def moon():
    return gradients(night=("#7a5ae0", "#3a1c94", "#12063c")) + symbol(
        circle(65, 65, 60, "url(#night)", INK, 4.4)
        + shape("M82,14 Q28,18 24,68 Q30,114 80,116 Q50,98 50,64 Q52,32 82,14 Z", "url(#gold)", INK, 4)
        + "".join(
            f'<path d="{star(x, y, r, r / 2.4)}" fill="#fff6c0"/>'
            for x, y, r in ((88, 44, 11), (104, 74, 7), (80, 84, 8))
        )
    )


def tarot(face=None, colors=("#ff8ad0", "#a02a8c", "#4c0a54"), width=168, height=224):
    """A card: its back, or with a face."""
    name = "card" + colors[1][1:]
    body = (
        gradients(**{name: colors})
        + rounded(4, 4, width - 8, height - 8, 16, "url(#gold)", INK, 5)
        + rounded(14, 14, width - 28, height - 28, 9, f"url(#{name})", INK, 3)
    )
    middle = width / 2, height / 2
    if face:
        return body + circle(*middle, width * 0.36, "#fff", opacity=0.2) + at(*middle, width / 190, face())
    beams = sunbeams(middle[0], middle[1], width * 0.4, 12, digits=1)
    eye = shape(
        (
            f"M{middle[0] - 42},{middle[1]} Q{middle[0]},{middle[1] - 44} {middle[0] + 42},{middle[1]}"
            f" Q{middle[0]},{middle[1] + 44} {middle[0] - 42},{middle[1]} Z"
        ),
        "#fff6dc",
        INK,
        4,
    )
    return (
        body
        + beams
        + eye
        + circle(*middle, 17, "#4a9cf0", INK, 3)
        + circle(*middle, 8, INK)
        + circle(middle[0] + 5, middle[1] - 6, 4, "#fff")
    )


def fan():
    """Three cards; they bring the bonus game."""
    cards = "".join(
        f'<g transform="translate(65 112) rotate({turn}) scale(0.4) translate(-84 -236)">{tarot(face, colors)}</g>'
        for turn, face, colors in (
            (-27, None, BACK),
            (27, None, BACK),
            (0, emblems.starlight, ("#a0e8ff", "#2c7ae0", "#0c2480")),
        )
    )
    return symbol(cards)


BACK = "#ff8ad0", "#a02a8c", "#4c0a54"


def golden_card():
    """130 × 130, over a symbol that is still hidden."""
    return (
        gradients(cover=("#fffbc8", "#ffd04a", "#c8780c"))
        + rounded(8, 4, 114, 122, 16, "url(#cover)", "#5d2a04", 5)
        + rounded(17, 13, 96, 104, 10, "none", "#8c4a08", 3)
        + "".join(
            f'<path d="{star(x, y, 8, 3.4, 4)}" fill="#8c4a08" opacity="0.7"/>' for x in (30, 100) for y in (26, 104)
        )
    )


def question():
    return text(65, 100, 104, "?", "#8c1c9c", "#fff6c0", 10)


def flames(part):
    """130 × 130."""
    body = circle(65, 74, 56, "url(#glow)")
    for layer, (color, size) in enumerate((("#e0301c", 1), ("#ff8a1c", 0.78), ("#ffd84a", 0.54), ("#fffbe0", 0.3))):
        for tongue in range(5):
            x = 65 + (tongue - 2) * 21 * size
            height = size * (62 + 34 * math.sin(math.tau * (part + tongue * 0.37 + layer * 0.2)))
            lean = 9 * math.sin(math.tau * (part * 2 + tongue * 0.29))
            body += (
                f'<path d="M{x - 19 * size:.0f},118 Q{x - 24 * size:.0f},{118 - height * 0.5:.0f}'
                f" {x + lean:.0f},{118 - height:.0f} Q{x + 24 * size:.0f},{118 - height * 0.5:.0f}"
                f' {x + 19 * size:.0f},118 Z" fill="{color}" opacity="0.9"/>'
            )
    return body


TABLE = "M0,505 Q568,455 1136,505"


def inside_tent(game=None):
    """Madame Fortuna's, with her curtains open."""
    curtain = scenery.curtain(("#e07ae0", "#8c2494", "#340848"))
    moons = "".join(
        f'<path d="{star(x, y, r, r / 2.4)}" fill="#ffe27a" opacity="0.8"/>'
        for x, y, r in (
            (250, 90, 16),
            (330, 180, 9),
            (800, 80, 12),
            (890, 170, 16),
            (568, 60, 18),
            (470, 120, 8),
            (660, 130, 10),
        )
    )
    return (
        scenery.sky("magic", (568, 250))
        + moons
        + curtain
        + f'<g transform="translate(1136 0) scale(-1 1)">{curtain}</g>'
        + scenery.lights(30, 40)
    )


def table():
    return (
        gradients(cloth=("#c84ab0", "#6a1484", "#2c0440"))
        + f'<path d="{TABLE} V640 H0 Z" fill="url(#cloth)"/>'
        + curve(TABLE, "#ffd84a", 6)
    )


def round_table(x, y):
    """Its cloth hangs down from the place."""
    cloth = "M-74,0 Q-82,70 -92,150 Q-46,166 0,166 Q46,166 92,150 Q82,70 74,0 Z"
    fringe = "".join(curve(f"M{k * 13},{164 - abs(k) ** 1.6 * 0.62:.0f} v13", "#ffd84a", 4) for k in range(-7, 8))
    return alone(
        gradients(velvet=("#e86ad0", "#a02a9c", "#4c0c64"), top=("#f08ce0", "#b83cac"))
        + f'<g transform="translate({x} {y})">'
        + fringe
        + shape(cloth, "url(#velvet)", INK, 4.4)
        + curve("M-40,14 Q-46,80 -56,150 M-8,18 V158 M26,16 Q32,90 40,152", INK, 5, 0.22)
        + curve("M-58,14 Q-66,70 -72,120", "#fff", 5, 0.25)
        + "".join(
            f'<path d="{star(a, b, r, r / 2.4)}" fill="#ffe27a" opacity="0.85"/>'
            for a, b, r in ((-30, 44, 9), (14, 58, 12), (52, 38, 8))
        )
        + ellipse(0, 0, 76, 17, "url(#top)", INK, 4.4)
        + ellipse(0, 0, 68, 12, "none", "#ffd84a", 3)
        + "</g>"
    )


def candle(x, y, height):
    return alone(
        gradients(wax=("#fffbe8", "#e8cfa8"))
        + circle(x, y - height - 12, 34, "url(#glow)")
        + rounded(x - 7, y - height, 14, height, 4, "url(#wax)", INK, 3)
        + curve(f"M{x - 4},{y - height + 4} v{height * 0.4:.0f}", "#fff", 3)
        + shape(
            f"M{x},{y - height - 26} Q{x + 10},{y - height - 10} {x},{y - height - 1}"
            f" Q{x - 10},{y - height - 10} {x},{y - height - 26} Z",
            "url(#bulbOn)",
            "#c8600c",
            2,
        )
    )


def sitting_cat():
    """Her cat, 130 × 200, with its tail around its paws."""
    return (
        gradients(fur=("#5c5480", "#282040", "#0e0a1c"))
        + curve("M92,170 Q136,176 124,138 Q116,118 128,108", "#040208", 21)
        + curve("M92,170 Q136,176 124,138 Q116,118 128,108", "#3c3458", 13)
        + shape("M40,84 Q18,130 22,176 Q40,194 65,190 Q92,194 108,176 Q112,130 90,84 Z", "url(#fur)", "#040208", 4.4)
        + curve("M52,130 V180 M78,130 V180", "#040208", 4)
        + ellipse(46, 184, 15, 9, "#3c3458", "#040208", 3.6)
        + ellipse(84, 184, 15, 9, "#3c3458", "#040208", 3.6)
        + curve("M30,136 Q26,156 30,170", "#fff", 4, 0.25)
        + at(65, 54, 0.82, animals.black_cat())
        + curve("M42,101 Q65,114 88,101", INK, 11)
        + curve("M42,101 Q65,114 88,101", "#e8308c", 6)
        + circle(65, 113, 7, "url(#gold)", "#6b3300", 2.6)
    )


def tent(game=None):
    """She stands at the left of the reels, and her cat sits at their right."""
    lady = people.fortune_teller(partial(figures.standing, ((30, -14, "open"), (30, -14, "open"))))
    return (
        inside_tent()
        + figures.placed(188, 546, 0.92, lady)
        + round_table(186, 444)
        + at(188, 413, 0.5, treasures.crystal_ball())
        + candle(246, 446, 26)
        + round_table(950, 444)
        + f'<g transform="translate(880 274) scale(0.9)">{alone(sitting_cat())}</g>'
        + candle(1010, 452, 40)
    )


def fringed_table():
    """She stands behind it in the bonus game, 1136 × 185."""
    fringe = "".join(
        curve(f"M{x},{530 - 46 * (1 - ((x - 568) / 568) ** 2) / 1.85:.0f} v20", "#ffd84a", 4)
        for x in range(10, 1136, 18)
    )
    signs = "".join(
        f'<path d="{star(x, y, r, r / 2.4)}" fill="#ffe27a" opacity="0.5"/>'
        for x, y, r in ((150, 590, 20), (330, 570, 12), (568, 600, 22), (800, 566, 12), (1000, 592, 20))
    )
    return f'<g transform="translate(0 -455)">{table() + fringe + signs}</g>'


def madame():
    """With her crystal ball, 300 × 500."""
    ball = at(65, 198, 0.62, treasures.crystal_ball()) + circle(65, 190, 58, "url(#glow)", opacity=0.35)
    drawn = people.fortune_teller(
        lambda **look: figures.standing(((30, -14, "open"), (30, -14, "open")), **look, before=ball)
    )
    return scaled(1.25, drawn)


# ---- Above the reels: the name, which takes turns with hints, between the places of symbols that wait

BOX = 204, 130, 728, 354
STRIP = 538
LOGOS, LOGO, SCATTERS, BONUSES = 700, 1, 2915, 2916
HINTS = (
    "Golden cards hide the best symbols",
    "Burning cards make room for new ones",
    "Three moons: choose your free spins",
)


def saver(name, side):
    """The symbol flies there, waits, and comes back when it is due."""
    way = side * 340, -230
    moves = {
        "Show": {
            "opacity": [(0, 0), (0.2, 255), (1.2, 255)],
            "position": [(0, *way), (0.5, *way), (1.2, 0, 0, "inOut 2")],
            "scale": [(0, 0.4), (0.4, 1.1, "backOut 2"), (1.2, 0.3, "inOut 2")],
        },
        "Save": {"opacity": [(0, 255)], "scale": [(0, 0.3), (0.2, 0.4), (0.4, 0.3)]},
        "Load": {
            "opacity": [(0, 255), (1.5, 255), (1.9, 0)],
            "position": [(0, 0, 0), (0.6, *way, "inOut 2"), (1.9, *way)],
            "scale": [(0, 0.3), (0.6, 1.5, "inOut 2"), (1, 1.7), (1.5, 1.5), (1.9, 2.2)],
        },
    }
    return layout(
        f"Where a {name} waits until it is due.",
        sprite(f"{ZONE}/socket.png", (0, 0)),
        sprite(f"{ZONE}/ZavazezErivor{name}.png", (0, 0), scale=0.27, opacity=70),
        sprite(f"{ZONE}/ZavazezErivor{name}.png", (0, 0), scale=0.3, opacity=0, during=moves),
        size=(0, 0),
        timelines=[timeline("Show", 1.2, next="Save"), timeline("Save", 0.4), timeline("Load", 1.9)],
    )


LOGO_AND_HINTS = node(
    node(title("Madame Fortuna", (0, 0), size=30), tag=LOGO),
    *(node(plate((400, 34), (0, 0)), label(words, 17, (0, 1), CREAM), visible=False) for words in HINTS),
    at=(568, STRIP),
    tag=LOGOS,
)
FRONT = [
    include(f"{ZONE}_moons.ccbi", (228, STRIP), tag=SCATTERS),
    include(f"{ZONE}_fans.ccbi", (908, STRIP), tag=BONUSES),
]


# ---- The choice before free spins

CHOICES = {1: (15, 2), 2: (10, 3), 3: (8, 4), 4: (6, 5), 5: (3, 10)}
PLACES = {option: (480 + 136 * (option - 3), 300) for option in CHOICES}
CARDS = layout(
    "The cards before free spins.",
    node(
        plate((740, 400), (480, 320)),
        title("Free spins! Choose a card", (480, 470), size=42),
        menu(
            *(button(f"{ZONE}/tarot", at=place, tag=option, scale=0.7) for option, place in PLACES.items()),
            name="cards",
        ),
        node(
            *(
                node(
                    plate((112, 58), (0, 0)),
                    label("", 18, (0, 11), CREAM, tag=1),
                    label("", 18, (0, -11), GOLD, tag=2),
                    at=(x, y - 112),
                    tag=option,
                )
                for option, (x, y) in PLACES.items()
            ),
            name="labels",
        ),
        size=(960, 640),
        tag=1,
        during={"Default Timeline": {"scale": [(0, 0.8), (0.4, 1, "backOut 2")]}},
    ),
    size=(960, 640),
    timelines=[timeline("Default Timeline", 0.4)],
)


# ---- The bonus game: four rows of cards

ROWS, CARDS_IN_ROW, APART = 4, 5, 96
ROW = 50


def table_card(x):
    return node(
        sprite(
            "glow.png",
            scale=2.2,
            opacity=120,
            during={"Glowing Timeline": {"opacity": [(0, 60), (0.6, 190, "sineInOut"), (1.2, 60, "sineInOut")]}},
        ),
        *(sprite(f"{ZONE}/{face}.png", scale=0.46, visible=False) for face in ("magic", "death", "score")),
        label("", 22, (0, -22), CREAM, stroke=4, visible=False),
        at=(x, 0),
    )


PLACES_IN_ROW = [(place - (CARDS_IN_ROW - 1) / 2) * APART for place in range(CARDS_IN_ROW)]
ROW_LAYOUT = layout(
    "A row of cards.",
    node(*map(table_card, PLACES_IN_ROW), tag=25),
    menu(*(button(f"{ZONE}/tarot", at=(x, 0), scale=0.46) for x in PLACES_IN_ROW), tag=5),
    size=(0, 0),
    timelines=[timeline("Glowing Timeline", 1.2, next="Glowing Timeline")],
)
VALUES = node(
    *(label("", 22, (x, -22), CREAM, stroke=4) for x in PLACES_IN_ROW),
    name="values",
    during={"Show Values Timeline": {"scale": [(0, 0.3), (0.4, 1, "backOut 2")]}},
)
VALUES_LAYOUT = layout(
    "What the other cards of a row have.",
    VALUES,
    size=(0, 0),
    timelines=[timeline("Show Values Timeline", 0.5)],
)
FACES = node(
    sprite(f"{ZONE}/score.png", name="score"),
    sprite(f"{ZONE}/magic.png", name="magic"),
    sprite(f"{ZONE}/death.png", name="death"),
    sprite("glow.png", (0, -60), scale=(3.4, 1.6), name="cloud"),
    label("", 46, (0, -60), CREAM, stroke=5, name="win"),
    name="faces",
    during={
        "Appear Timeline": {"scale": [(0, 0, 1), (0.4, 1, 1, "backOut 2")]},
        "Reveal Timeline": pulse(0.6, by=1.12),
    },
)
PICKED = layout(
    "The card that was picked.",
    FACES,
    size=(0, 0),
    timelines=[timeline("Appear Timeline", 0.4), timeline("Reveal Timeline", 0.6)],
)


def halo(name, color):
    return sprite(
        "rays.png",
        color=color,
        opacity=0,
        scale=0.9,
        during={name: {"opacity": [(0, 0), (0.4, 200), (2.8, 200), (3.1, 0)], "rotation": [(0, 0), (3.1, 70)]}},
    )


RESULT = layout(
    "The pick, large.",
    halo("Score Timeline", "#ffe27a"),
    halo("Magic Timeline", "#8cf0ff"),
    halo("Death Timeline", "#b08cff"),
    include(f"{ZONE}_picked.ccbi", (0, 0), name="picked"),
    size=(0, 0),
    timelines=[timeline(name, 3.1) for name in ("Score Timeline", "Magic Timeline", "Death Timeline")],
)
SCORES = layout(
    "The win so far.",
    plate((270, 96), (0, 0)),
    label("TOTAL", 20, (0, 24), GOLD),
    label("0", 38, (0, -14), tag=1),
    node(at=(0, -10), tag=2),
    size=(0, 0),
)
HELLO = layout(
    "Madame Fortuna's welcome.",
    node(
        plate((720, 400), MIDDLE),
        sprite(f"{ZONE}/lady.png", (312, 330), scale=0.72),
        title("Fortune's cards", (640, 450), size=50),
        label(f"{ZONE}_rules", 23, (640, 335), width=420),
        menu(plate_button("START", (640, 205), name="start"), name="menu"),
        name="board",
        during={"Default Timeline": {"scale": [(0, 0.9), (0.5, 1, "backOut 2")]}},
    ),
    timelines=[timeline("Default Timeline", 0.5)],
)
GAME_PAGE = page(
    sprite(f"{ZONE}/lady.png", (836, 252)),
    sprite(f"{ZONE}/table.png", (568, 36), scale=1.25),
    plate((520, 476), (430, 311)),
    node(
        *(include(f"{ZONE}_row.ccbi", (430, 482 - 114 * row), tag=ROW) for row in range(ROWS)),
        include(f"{ZONE}_values.ccbi", (430, 482), name="row"),
        name="matrix",
    ),
    include(f"{ZONE}_scores.ccbi", (836, 500), name="scores"),
    include(f"{ZONE}_result.ccbi", (836, 196), name="result"),
)
WELCOME_PAGE = page(include(f"{ZONE}_hello.ccbi", name="content"))
BONUS = layout(
    "The table with the cards. Its pages are the tent, what flies, the cards, the welcome and the summary.",
    scene_page(f"{ZONE}_inside.png"),
    page(),
    GAME_PAGE,
    WELCOME_PAGE,
    summary(),
)
PATHS = {
    "WelcomeContentCCB": WELCOME_PAGE.path("content"),
    "StartGameButton": HELLO.root.path("start"),
    "CardsMatrixNode": GAME_PAGE.path("matrix"),
    "PickResultCCB": GAME_PAGE.path("result"),
    "ScoreboardCCB": GAME_PAGE.path("scores"),
    "CardValuesRowCCB": GAME_PAGE.path("row").split(",")[-1],
    "CardValuesContainerNode": VALUES_LAYOUT.root.path("values"),
    "PickedCardCCB": RESULT.root.path("picked"),
    "WinLabel": "1",
    "CollectorNode": "2",
    "CardsRowCCBsTag": ROW,
    "PickedCardWinLabel": PICKED.root.path("win"),
    "PickedCardMagicCard": PICKED.root.path("magic"),
    "PickedCardScoreCard": PICKED.root.path("score"),
    "PickedCardDeathCard": PICKED.root.path("death"),
    "PickedCardWhiteCloud": PICKED.root.path("cloud"),
}
FORMULAS = {
    "Normal": "Bet per line x cards",
    "Scatter": "Bet per line x cards x free spins' multiplier",
    "Bonus": "Bet per line x cards x bonus multiplier",
    "ScatterBonus": "Bet per line x cards x free spins' and bonus multiplier",
}


def magic():
    return treasures.crystal_ball()


GAME = Game(
    "ZavazezErivor",
    "Madame Fortuna",
    COLORS,
    [people.fortune_teller, animals.black_cat, treasures.crystal_ball, treasures.potion, treasures.key],
    wild=emblems.zodiac,
    scatter=moon,
    bonus=fan,
    scene=tent,
    icon=people.fortune_teller,
    backgrounds={"inside": lambda: inside_tent() + alone(f'<g transform="translate(0 455)">{fringed_table()}</g>')},
    machine=Machine(box=BOX, behind=[LOGO_AND_HINTS], front=FRONT),
    pictures={
        f"{ZONE}/golden.png": (130, 130, golden_card),
        f"{ZONE}/question.png": (130, 130, question),
        f"{ZONE}/golden_blurred.png": (65, 65, lambda: blurred(golden_card)),
        f"{ZONE}/socket.png": (46, 46, lambda: circle(23, 23, 20, "#1c0630", "url(#gold)", 4, 0.85)),
        f"{ZONE}/tarot.png": (168, 224, tarot),
        f"{ZONE}/tarot_pressed.png": (168, 224, lambda: tarot(colors=("#ffd0f0", "#d04ab8", "#8c1c7c"))),
        f"{ZONE}/score.png": (168, 224, lambda: tarot(treasures.coins, ("#ffe9a0", "#e08a2c", "#8c3c0c"))),
        f"{ZONE}/magic.png": (168, 224, lambda: tarot(magic, ("#a0f0ff", "#2c8ae0", "#0c2480"))),
        f"{ZONE}/death.png": (168, 224, lambda: tarot(treasures.ghost, ("#8c84a4", "#3c3454", "#14101c"))),
        f"{ZONE}/lady.png": (300, 500, madame),
        f"{ZONE}/table.png": (1136, 185, fringed_table),
    }
    | {f"{ZONE}/burn/{frame + 1:02}.png": (130, 130, lambda frame=frame: flames(frame / 6)) for frame in range(6)},
    files={
        "moons.ccbi": saver("Scatter", 1),
        "fans.ccbi": saver("Bonus", -1),
        "cards.ccbi": CARDS,
        "row.ccbi": ROW_LAYOUT,
        "values.ccbi": VALUES_LAYOUT,
        "picked.ccbi": PICKED,
        "result.ccbi": RESULT,
        "scores.ccbi": SCORES,
        "hello.ccbi": HELLO,
        "bonus.ccbi": BONUS,
    },
    settings={
        "Game": {
            "MatrixStateCompletionActions": [
                "RevealSpecialIcons",
                "WinningLinesAnimation",
                "BurnWinningSymbols",
                "RemoveBurnedIcons",
                "SaveScatter",
                "BurnScatter",
                "RemoveBurnedIcons",
                "SaveBonus",
                "BurnBonus",
                "RemoveBurnedIcons",
            ],
            "MatrixStateTransitionActions": ["Collapse"],
            "SlotMachine": {
                "ShouldRemoveSpecialWinningLines": True,
                "GoingCrazyActivatingPayRules": ["Bonus"],
                "IterationsToShowIconsWhileAnimatingAllLines": ["0"],
                "LotteryNamesHiddenByQuestionMark": ["WildCard", "Scatter", "Bonus"],
                "QuestionMarkFrameName": f"{ZONE}/question.png",
                "GoldenCardFrameName": f"{ZONE}/golden.png",
                "GoldenCardFrameNameBlurred": f"{ZONE}/golden_blurred.png",
                "QuestionMarkSpriteTag": 9101,
                "GoldenCardSpriteTag": 9102,
                "QuestionMarkAnimationDuration": 0.4,
                "QuestionMarkAnimationInterval": 0.25,
                "BurningAnimationFramePathFormat": f"{ZONE}/burn/%02d.png",
                "BurningAnimationFramesCount": 6,
                "BurningAnimationRefreshRate": 0.07,
                "BurningAnimationDuration": 0.6,
                "SpecialSaverScatterCCBTagPath": str(SCATTERS),
                "SpecialSaverBonusCCBTagPath": str(BONUSES),
                "SpecialSaverScatterTimelines": {
                    "ShowScatterTimelineName": "Show",
                    "SaveScatterTimelineName": "Save",
                    "LoadScatterTimelineName": "Load",
                },
                "SpecialSaverBonusTimelines": {"ShowBonusTimelineName": "Show", "LoadBonusTimelineName": "Load"},
                "DelayAfterSpinStartBeforeStopRoundAnimationMinimal": 0.9,
                "ReelStoppingGapInNonStoppingMode_NormalOtherReel": 0.2,
                "ReelSpeedMaxNormal": 20,
                "ReelSpeedMaxCollapse": 9,
                "ReelBounceDuration": 0.2,
                "ReelCollapseBounceDuration_normalRatio": 0.5,
                "ReelCollapseBounceDuration_scatterRatio": 0.5,
                "SlotMachineGetReelCollapsingGap_normalRatio": 0.3,
                "SlotMachineGetReelCollapsingGap_scatterRatio": 0.3,
                "ScatterOptionSpinsCountItemFormat": "ZavazezErivorOption%dSpins",
                "ScatterOptionMultiplierItemFormat": "ZavazezErivorOption%dMultiplier",
                "LogoHintContainer": {
                    "LogoHintsPanelTagPath": str(LOGOS),
                    "LogoContainerTag": LOGO,
                    "UseCascadeOpacity": True,
                    "RoundsHintStays": 2,
                    "RoundsBetweenHints": 3,
                    "RoundsBetweenCycles": 5,
                    "CrossfadeDuration": 0.4,
                },
            },
            "Popup": {
                "ScatterWelcome": Replaced(
                    {
                        "InterfaceFileName": f"{ZONE}_cards.ccbi",
                        "AtlasDescriptorTags": ["general", ZONE],
                        "CardsMenuTagPath": CARDS.root.path("cards"),
                        "CardLabelContainersRailTagPath": CARDS.root.path("labels"),
                        "SpinsCountLabelTag": 1,
                        "MultiplierLabelTag": 2,
                        "SpinsCountFormatLocalizationKey": f"{ZONE}_spins",
                        "MultiplierFormatLocalizationKey": f"{ZONE}_multiplier",
                        "SoundCardPicked": "cards_scratched.wav",
                        "CloseButtonTagPath": "",
                        "FreeRoundsCountLabelTagPath": "",
                    }
                )
            },
            "Audio": {
                "sound for mysteryIconTurn": "cards_scratched.wav",
                "sound for collapse": "DB_reel_stop.wav",
                "sound for specialIconFlyToSide": "SB_flying_multiplier_moves.wav",
                "sound for bonus begin": "Gift_Free_Rounds.wav",
                "sound for intro": "DB_sparkle_animation.wav",
                "sound for scatterWelcomeChoseMultiplier": "Gift_Free_Rounds.wav",
            },
        },
        "Bonus": {
            "NodeTagPaths": PATHS,
            "TimelineNames": {"PickedResultCCBDeathTimeline": "Death Timeline"},
            "LocalizationKeys": {"GameOverLocalizationKey": f"{ZONE}_game_over"}
            | {f"Formula{kind}LocalizationKey": f"{ZONE}_formula_{kind}" for kind in FORMULAS},
            "Audio": {
                "BackgroundMusic": "Music/bonus_game.ogg",
                "SelectCardSound": "cards_scratched.wav",
                "ScoreCardSound": "coins.wav",
                "MagicCardSound": "DB_sparkle_animation.wav",
                "DeathCardSound": "DB_stop_daily_bonus.wav",
                "WecomeSound0": "Gift_Free_Rounds.wav",
                "WecomeSound1": "DB_sparkle_animation.wav",
                "SummaryPopupSound": "Gift_Level_Up.wav",
            },
        },
    },
    weights={"WildCard": 1.9},
    texts={
        f"{ZONE}_spins": "%d spins",
        f"{ZONE}_multiplier": "wins x%d",
        f"{ZONE}_game_over": "The end",
        f"{ZONE}_rules": (
            "Turn one card over in each row. The crystal ball is worth all that its row has. A ghost ends the game."
        ),
    }
    | {f"{ZONE}_formula_{kind}": words for kind, words in FORMULAS.items()},
    bonus_steps=levels([5, 10, 15, 20, 50], [10, 15, 25, 50], [15, 25, 40, 80], [30, 50, 100, 180]),
    server={
        "MotionGraphs": {"Reels": []},
        "PayTable": [
            {"Item": f"ZavazezErivorOption{option}{kind}", "Name": f"Option{option}{kind}", "Count": 0, "Value": value}
            for option, values in CHOICES.items()
            for kind, value in zip(("Spins", "Multiplier"), values)
        ],
        "Features": {
            "FreeRounds": {
                "Choices": {
                    f"ZavazezErivorOption{option}": {"Rounds": rounds, "Multiplier": multiplier}
                    for option, (rounds, multiplier) in CHOICES.items()
                }
            },
            "Cascade": {"Most": 5},
        },
        "InFreeRounds": {"Features": {"FreeRounds": {"Choices": None, "Rounds": 5}}},
    },
    rules=(
        (
            "WildCard",
            "Stands for every symbol but those on their signs. Wins burn, and new symbols fall into their place.",
        ),
        ("Scatter", "Three moons bring free spins. Choose a card for their number and their multiplier."),
        ("Bonus", "Three fans of cards lead to Madame Fortuna's table."),
    ),
)
