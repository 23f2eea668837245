"""Book of Hearts: a book collects symbols that become better ones, and cupids' purses pay what the player has
collected."""
import math

from draw import at, rounded, shape, symbol, text
from game_files import ByDevice, Machine, picks
from layouts import (
    BOARD_BUTTON,
    BOARD_WIN,
    CREAM,
    GOLD,
    MIDDLE,
    appear,
    board_page,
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
    summary_board,
    timeline,
    title,
    welcome_board,
)
from motifs import around, circle, curve, ellipse, people, scaled, treasures
from motifs.scenery import bush, castle, grass, hills, lamp, sky, tree
from sheets import alone, gradients
from slot_kit import Game, pay_rules, win_sounds

ZONE, PREFIX = "vozavureveziz", "VozavurevEziz"
COLORS = "#ffd4e8", "#e0387c", "#5c0830"
INK = "#3c0420"
PINK = ("#ffe0f0", "#ff7ab8", "#a81c6c")


# ---- Symbols


def sweetheart():
    return people.person(
        hair="wavy",
        color="brown",
        eyes="#2f9c8c",
        wears="gown",
        cloth=("#ffc4e4", "#f0489c", "#84104c"),
        edge="#4a0428",
        hat="flowers",
        earrings="pearl",
        necklace="redBall",
        turn=0.6,
        tilt=-5,
    )


def suitor():
    return people.person(
        lady=False,
        hair="quiff",
        color="black",
        eyes="#3a7ad0",
        wears="tails",
        cloth=("#b4b8e8", "#4c508c", "#1c1e44"),
        edge="#0c0c24",
        brows="raised",
        mouth="smirk",
        turn=-0.6,
        tilt=4,
    )


def rose():
    petals = "".join(
        shape(path, f"url(#{fill})", INK, 3.8)
        for path, fill in (
            ("M30,46 Q22,14 52,12 Q64,2 80,12 Q108,14 100,46 Q98,76 65,82 Q32,76 30,46 Z", "deep"),
            ("M34,40 Q46,20 62,30 Q60,56 65,80 Q36,74 34,40 Z", "petal"),
            ("M96,40 Q86,22 68,30 Q72,56 65,80 Q94,74 96,40 Z", "petal"),
            ("M48,34 Q52,14 68,16 Q84,18 82,36 Q76,50 64,50 Q50,48 48,34 Z", "deep"),
        )
    )
    return alone(
        gradients(
            petal=("#ff9aa8", "#f0284c", "#9c0428"),
            deep=("#ff6a7c", "#c80c34", "#6c0018"),
            leaf=("#c8ff9a", "#4cb03c", "#145c1c"),
        )
        + symbol(
            curve("M65,80 Q62,104 70,126", "#145c1c", 10)
            + curve("M65,80 Q62,104 70,126", "#6cc84c", 4.6)
            + shape("M66,106 Q92,78 118,92 Q104,122 68,112 Z", "url(#leaf)", "#0c3c14", 3.6)
            + shape("M64,98 Q42,78 18,92 Q32,114 64,104 Z", "url(#leaf)", "#0c3c14", 3.6)
            + petals
            + curve("M58,32 Q66,24 74,32 Q72,42 64,40", "#ffc0c8", 3.4)
        )
    )


def envelope():
    """For free spins: a love letter."""
    return alone(
        gradients(paper=("#ffffff", "#ffeaf4", "#f0b4d0"))
        + symbol(
            shape("M8,34 H122 V108 H8 Z", "url(#paper)", INK, 4.6)
            + curve("M10,106 L54,70 M120,106 L76,70", "#d88cb0", 4)
            + shape("M8,34 H122 L65,84 Z", "#fff6fb", INK, 4.6)
            + at(65, 74, 0.36, treasures.heart())
        )
    )


def balloon(x=0, y=0):
    return alone(
        gradients(air=("#ffc0cc", "#ff2c54", "#9c0428"))
        + symbol(
            curve("M65,98 Q56,112 66,128", "#fff", 3.4)
            + shape(
                "M65,98 Q10,66 12,34 Q16,6 42,8 Q58,10 65,26 Q72,10 88,8 Q114,6 118,34 Q120,66 65,98 Z",
                "url(#air)",
                "#5c0018",
                4.4,
            )
            + shape("M58,106 L65,96 L72,106 Z", "url(#air)", "#5c0018", 3)
            + curve("M24,40 Q24,20 42,18", "#fff", 8, 0.8)
        )
    )


def arrowed():
    """The wild card's heart."""
    return at(65, 65, 0.92, treasures.heart()) + symbol(
        curve("M8,100 L122,30", "#6b3300", 10)
        + curve("M8,100 L122,30", "#ffd84a", 5)
        + shape("M126,27 L102,28 L112,46 Z", "url(#gold)", "#6b3300", 3.4)
        + shape("M2,104 L4,86 L22,76 L20,92 Z M2,104 L20,108 L34,98 L20,92 Z", "#fff", "#8a5a7c", 3)
    )


def closed_book():
    return alone(
        gradients(cover=("#ff9ac4", "#d8246c", "#6c0434"))
        + symbol(
            shape("M22,12 H106 Q114,12 114,20 V120 H30 Q14,120 14,106 V22 Q14,12 22,12 Z", "url(#cover)", INK, 4.6)
            + shape("M30,104 H112 V115 H30 Q20,110 30,104 Z", "#fff8dc", INK, 3)
            + rounded(28, 20, 78, 76, 8, "none", "url(#gold)", 3.4)
            + at(67, 58, 0.46, treasures.heart())
            + circle(111, 60, 8, "url(#gold)", "#6b3300", 3)
        )
    )


def labelled(motif, word):
    """A symbol with a ribbon."""
    return (
        gradients(ribbon=COLORS)
        + at(65, 56, 0.9, motif())
        + symbol(
            shape("M2,92 H128 L120,108 L128,124 H2 L10,108 Z", "url(#ribbon)", INK, 4)
            + text(65, 117, 24, word, "url(#gold)", INK, 6)
        )
    )


def purse():
    return alone(
        gradients(silk=PINK)
        + symbol(
            shape("M40,34 Q4,68 12,102 Q18,124 65,124 Q112,124 118,102 Q126,68 90,34 Z", "url(#silk)", INK, 4.6)
            + shape("M36,10 Q50,20 65,10 Q80,20 94,10 Q98,26 88,36 H42 Q32,26 36,10 Z", "url(#silk)", INK, 4.4)
            + curve("M38,36 H92", "url(#gold)", 8)
            + at(65, 82, 0.42, treasures.heart())
            + circle(104, 118, 11, "url(#gold)", "#6b3300", 3.4)
            + circle(26, 119, 9, "url(#gold)", "#6b3300", 3.4)
        )
    )


class LoveGame(Game):
    """The book and the purse stand beside the usual symbols."""

    def symbols(self):
        return super().symbols() | {
            "Book": lambda: labelled(closed_book, "BOOK"),
            "Cashback": lambda: labelled(purse, "PURSE"),
        }

    def moving(self):
        return super().moving() + ["Book", "Cashback"]


def garden(game=None):
    pink = "".join(
        at(x, y, size, treasures.heart(("#ffd8ec", "#ff8cc4", "#d8488c"), "#a82c6c"))
        for x, y, size in (
            (150, 250, 0.26),
            (84, 300, 0.2),
            (980, 240, 0.28),
            (1060, 300, 0.2),
            (40, 220, 0.18),
            (1100, 200, 0.2),
        )
    )
    return (
        sky("magic", (568, 120))
        + castle(568, 420, 0.9)
        + hills(400, ("#c878c4", "#7c3c94"), 1, 16)
        + tree(110, 500, 300, "round", "green")
        + tree(1026, 500, 300, "round", "green")
        + pink
        + hills(480, ("#a4d46c", "#3c7c3c"), 3, 12)
        + lamp(214, 540, 230)
        + lamp(922, 540, 230)
        + bush(60, 566, 150)
        + bush(1080, 566, 150)
        + grass(520, flowers=("#ff8cc4", "#ffffff", "#ff5a7c"))
        + at(40, 130, 0.8, balloon())
        + at(1090, 110, 0.9, balloon())
    )


# ---- Films


def little_heart(x, y, scale, opacity=1.0):
    return (
        '<path d="M0,16 Q-18,2 -17,-9 Q-14,-19 -6,-18 Q-1,-17 0,-11 Q1,-17 6,-18 Q14,-19 17,-9 Q18,2 0,16 Z"'
        f' transform="translate({x:.1f} {y:.1f}) scale({scale:.2f})" fill="#ff3c6c" stroke="#fff" stroke-width="2.4"'
        f' opacity="{opacity:.2f}"/>'
    )


def burst(part):
    """Hearts that fly apart; 130 × 130."""
    return circle(65, 65, 58, "url(#glow)", opacity=round(1 - part, 2)) + "".join(
        little_heart(
            65 + (8 + 50 * part) * math.cos(a),
            65 + (8 + 50 * part) * math.sin(a),
            0.9 - 0.5 * part,
            min(1, 2 - 2 * part),
        )
        for a in (math.tau * i / 9 + i for i in range(9))
    )


def balloon_bursts(part):
    """130 × 130."""
    if part == 0:
        return balloon()
    return "".join(
        '<path d="M-10,-6 L12,-9 L4,12 Z"'
        f' transform="translate({x:.1f} {y:.1f}) rotate({i * 67}) scale({1.5 - part:.2f})" fill="#ff2c54"'
        f' stroke="#5c0018" stroke-width="2" opacity="{min(1, 2 - 2 * part):.2f}"/>'
        for i, (x, y) in enumerate(around(65, 52, 54 * part, 10))
    ) + burst(part)


def opening_book(part):
    """220 × 150: its cover turns from the right to the left."""
    left = 110 - 100 * (2 * part - 1) if part > 0.5 else 110
    cover = f"M110,18 L{left:.0f},{10 + 6 * part:.0f} V{138 - 4 * part:.0f} L110,134 Z"
    closed = 110 + 100 * (1 - 2 * part)
    front = (
        shape(f"M110,18 L{closed:.0f},{18 - 14 * part:.0f} V{134 + 8 * part:.0f} L110,134 Z", "url(#cover)", INK, 4)
        + (
            f'<g transform="translate(110 76) scale({max(0.02, 1 - 2 * part):.2f} 1)">'
            f'{rounded(10, -46, 80, 92, 8, "none", "url(#gold)", 4)}{at(50, 0, 0.5, treasures.heart())}</g>'
        )
        if part < 0.5
        else ""
    )
    pages = shape("M110,22 Q160,8 206,18 V128 Q160,120 110,132 Z", "url(#page)", "#8c5c74", 3) + "".join(
        curve(f"M122,{y} Q160,{y - 8} 196,{y - 4}", "#d8a4bc", 3) for y in (46, 62, 78, 94, 110)
    )
    open_page = shape(cover, "url(#page)", "#8c5c74", 3) if part > 0.5 else ""
    glow = ellipse(110, 76, 100, 66, "url(#glow)", opacity=round(part, 2))
    return alone(
        gradients(cover=("#ff9ac4", "#d8246c", "#6c0434"), page=("#fffdf4", "#fff0dc", "#e8c8b0"))
        + symbol(shape("M106,14 H214 V138 H106 Z", "url(#cover)", INK, 4) + pages + open_page + front)
        + glow
    )


def breaking_heart(part):
    """150 × 150."""
    crack = "M75,34 L64,58 L84,76 L66,98 L76,138"

    def side(sign):
        clip = f'<clipPath id="half"><path d="{crack} {"H-40 V0" if sign < 0 else "H190 V0"} H75 Z"/></clipPath>'
        return (
            f'<g transform="translate({sign * 16 * part:.1f} {22 * part * part:.1f}) rotate({sign * 16 * part:.1f} 75'
            f' 130)">{alone(clip + f"""<g clip-path="url(#half)">{at(75, 78, 1, treasures.heart())}</g>""")}</g>'
        )

    return f'<g opacity="{min(1, 2.4 - 1.6 * part):.2f}">{side(-1)}{side(1)}</g>' + (
        curve(crack, "#fff", 4) if part < 0.3 else ""
    )


def film(form, count, size, draw):
    return {form % number: (*size, lambda part=number / (count - 1): draw(part)) for number in range(count)}


PICTURES = (
    film(f"{ZONE}/hearts/%02d.png", 10, (130, 130), burst)
    | film(f"{ZONE}/balloon/%05d.png", 8, (130, 130), balloon_bursts)
    | film(f"{ZONE}/book/%02d.png", 9, (220, 150), opening_book)
    | film(f"{ZONE}/broken/%02d.png", 8, (150, 150), breaking_heart)
    | {
        f"{ZONE}/empty_book.png": (130, 130, lambda: f'<g opacity="0.35">{closed_book()}</g>'),
        f"{ZONE}/card.png": (
            116,
            96,
            lambda: gradients(back=COLORS)
            + rounded(3, 3, 110, 90, 12, "url(#back)", INK, 4)
            + rounded(10, 10, 96, 76, 8, "none", "url(#gold)", 2.6)
            + at(58, 50, 0.46, treasures.heart(("#ffd8ec", "#f058a0", "#94145c"))),
        ),
        f"{ZONE}/card_open.png": (
            116,
            96,
            lambda: rounded(3, 3, 110, 90, 12, "#fff4f8", INK, 4) + rounded(10, 10, 96, 76, 8, "none", "#ff9ac4", 2.6),
        ),
    }
)


# ---- What stands around the reels

BOXES = {"phone": (150, 130, 800, 400), "tablet": (132, 164, 760, 400)}
BAR_PLACE, PURSE_PLACE = {"phone": (1035, 420), "tablet": (250, 628)}, {"phone": (550, 114), "tablet": (766, 634)}
ON, QUIET, OFF, FREE, FLOAT = "Activate", "ActivateQuietly", "Deactivate", "FreeSpins", "Default Timeline"


def bar(size, words, hint, arrow, icons):
    """On phones it stands beside the reels, where there is room for a high one."""
    width, height = size
    flash = {"scale": [(0, 0), (0.3, 5, "out 2"), (0.8, 0, "in 2")]}
    return layout(
        "What the book has collected, and what it becomes.",
        sprite("glow.png", (0, 0), scale=0, during={ON: flash, FREE: flash}),
        plate(size, (0, 0)),
        label("Book of Hearts", 15, (0, words), GOLD, width=width - 12),
        label(
            "Find the book!",
            18,
            hint,
            CREAM,
            width=width - 20,
            during={
                ON: fade(255, 0, 0.3),
                QUIET: {"opacity": [(0, 0)]},
                OFF: fade(0, 255, 0.5),
            },
        ),
        node(
            label(">", 26, (0, 0), GOLD, rotation=0 if width > height else 90),
            at=arrow,
            scale=0,
            during={ON: appear(), QUIET: {"scale": [(0, 1)]}, OFF: {"scale": [(0, 1), (0.3, 0)]}},
        ),
        node(at=icons, tag=2),
        size=(0, 0),
        timelines=[timeline(ON, 0.8), timeline(QUIET, 0.1), timeline(OFF, 0.5), timeline(FREE, 0.8)],
    )


FILES = {
    "bar_phone.ccbi": bar((104, 216), 80, (0, -10), (0, -18), (0, -18)),
    "bar_tablet.ccbi": bar((190, 68), 22, (0, -8), (0, -8), (0, -8)),
    "balloon.ccbi": layout(
        "A balloon beside the player's coins.",
        sprite(
            f"{ZONE}/balloon/00000.png",
            (0, 0),
            scale=0.5,
            during={
                FLOAT: {
                    "position": [(0, 0, 0), (1.2, 0, 12, "sineInOut"), (2.4, 0, 0, "sineInOut")],
                    "rotation": [(0, -5), (1.2, 5, "sineInOut"), (2.4, -5, "sineInOut")],
                }
            },
        ),
        size=(0, 0),
        timelines=[timeline(FLOAT, 2.4, next=FLOAT)],
    ),
    "popup.ccbi": layout(
        "The purse pays the player's coins.",
        page(
            sprite("rays.png", MIDDLE, scale=2.8, during={FLOAT: {"rotation": [(0, 0), (6, 120)]}}),
            sprite("glow.png", MIDDLE, scale=(10, 7)),
            sprite(
                f"{ZONE}/purse.png",
                (568, 300),
                during={
                    FLOAT: {"scale": [(0, 0.2), (0.5, 1, "backOut 2"), (3, 1.08, "sineInOut"), (6, 1, "sineInOut")]}
                },
            ),
            title(
                "Your purse of hearts!",
                (568, 520),
                size=84,
                stroke=7,
                outline=INK,
                during={FLOAT: {"scale": [(0, 0.2), (0.5, 1, "backOut 2"), (6, 1)]}},
            ),
            plate((560, 96), (568, 120)),
            label("0", 58, (568, 120), CREAM, stroke=4, width=520, name="amount"),
            tag=1,
        ),
        timelines=[timeline(FLOAT, 6)],
    ),
}
FILES["welcome.ccbi"], FILES["higher_bet.ccbi"] = (
    layout(
        f"{about}.",
        node(
            plate((720, 400), (0, 0)),
            title(head, (0, 136), size=52),
            sprite(f"{ZONE}/{PREFIX}Book.png", (-268, 0)),
            label(words, 25, (60, 6), width=460),
            menu(plate_button("OK", (0, -138), tag=1), tag=2),
            at=MIDDLE,
            tag=1,
            during={FLOAT: appear()},
        ),
        timelines=[timeline(FLOAT, 0.4)],
    )
    for about, head, words in (
        (
            "Explains the game, the first times",
            "Book of Hearts",
            (
                "A book on the middle reel collects a letter. From then on all letters like it become better symbols,"
                " as long as you keep your bet."
            ),
        ),
        (
            "Comes before the first higher bet",
            "Keep your letters!",
            "With a higher bet the book forgets what it has collected. Press once more to raise the bet all the same.",
        ),
    )
)


def front(device):
    left, bottom, width, _ = BOXES[device]
    return [
        include(f"{ZONE}_bar_{device}.ccbi", BAR_PLACE[device], tag=40),
        node(
            plate((300, 34), (0, 0)),
            label("Purse", 18, (-90, 0), GOLD),
            label("0", 21, (30, 0), CREAM, tag=1),
            include(f"{ZONE}_balloon.ccbi", (150, 2), scale=0.7, tag=2),
            at=PURSE_PLACE[device],
            tag=41,
        ),
    ]


# ---- The bonus game: balloons over cards

COLUMNS, ROWS, CARD = 5, 4, (116, 96)
CENTRE = 568, 300
MULTIPLIER, FACE, VALUE = 4, 23, 5


def card(place):
    column, row = place % COLUMNS, place // COLUMNS
    x, y = CENTRE[0] + CARD[0] * (column - 2), CENTRE[1] + CARD[1] * (1.5 - row)
    half = CARD[0] / 2, CARD[1] / 2
    return node(
        sprite(f"{ZONE}/card.png", half),
        label("", 24, (half[0], half[1] + 2), CREAM, tag=MULTIPLIER),
        sprite(f"{ZONE}/card_open.png", half, tag=FACE, visible=False),
        label("", 34, half, "#d8246c", stroke=0, tag=VALUE, visible=False),
        at=(x, y),
        size=CARD,
        anchor=(0.5, 0.5),
        tag=place + 1,
    )


FILES["cards.ccbi"] = layout(
    "The cards.",
    *(card(place) for place in range(COLUMNS * ROWS)),
    size=(1136, 640),
    timelines=[timeline(FLOAT, 0.1)],
)
FILES["bonus_welcome.ccbi"] = welcome_board("Balloons of Love", f"{ZONE}_rules", comes="Appeare", goes="Disappeare")
FILES["bonus_summary.ccbi"] = summary_board(comes="Appeare", goes="Disappeare")
CARDS = page(
    include(f"{ZONE}_cards.ccbi", (0, 0), name="cards"),
    plate((118, 84), (206, 300)),
    label("Picks", 20, (206, 324)),
    label("0", 34, (206, 288), CREAM, name="picks"),
    plate((118, 84), (930, 300)),
    label("Win", 20, (930, 324)),
    label("0", 34, (930, 288), CREAM, name="win"),
)
FILES["bonus.ccbi"] = layout(
    "Balloons over cards. Its pages are the scene, the welcome, the cards and the summary.",
    scene_page(f"{ZONE}_scene.png"),
    board_page(f"{ZONE}_bonus_welcome.ccbi"),
    CARDS,
    board_page(f"{ZONE}_bonus_summary.ccbi"),
)
BONUS_SETTINGS = {
    "TagPaths": {
        "StartButton": BOARD_BUTTON,
        "GameCardsContainer": CARDS.path("cards"),
        "PickCountLabel": CARDS.path("picks"),
        "TotalWinLabel": CARDS.path("win"),
        "BackButton": BOARD_BUTTON,
        "CongratulationsWinValueLabel": BOARD_WIN,
    },
    "GameFieldDimension": (COLUMNS, ROWS),
    "AnimationParameters": {
        "ColumnXCoorditanes": [CENTRE[0] + CARD[0] * (column - 2) for column in range(COLUMNS)],
        "BalloonButtonSize": (130, 130),
        "BalloonButtonPositionInContainer": (100, 61),
        "HartBalloonFrameNamePath": f"{ZONE}/balloon/00000.png",
        "HartBalloonAnimationFormat": f"{ZONE}/balloon/%05d.png",
        "ExplodeBalloonAnimationFramesCount": 8,
        "ExplodeBalloonAnimationFPS": 20,
    },
    "Audio": {
        "BonusBackgroundMusic": "Music/bonus_game.ogg",
        "SoundEffect_Welcome": "Gift_Free_Rounds.wav",
        "SoundEffect_WelcomeStart": "button_click.wav",
        "SoundEffect_Summary": "Gift_Level_Up.wav",
        "SoundEffect_SummaryCounter": "coins.wav",
        "SoundEffect_SummaryClose": "button_click.wav",
        "SoundEffect_SelectBalloon": "firework_bang.wav",
    },
}


# ---- The game

CHANGES = {"Icon1": "Icon5", "Icon2": "Icon6", "Icon3": "Icon7", "Icon4": "Icon8"}
RULES = pay_rules("Sweetheart", "Suitor", "Cupid", "Ring", "Rose")
PASSING = [
    f"{PREFIX}{name}" for name in [f"Icon{i}" for i in range(1, 10)] + ["WildCard", "Scatter", "Bonus", "Cashback"]
]
IGNORED = {"FramesCount": 10, "IsIgnored": True}

# The cards turn into the other ones, so all of these pay less than usual.
PAYS = {f"Icon{i}": [0, 0, 3, 10, 60] for i in range(1, 5)} | {
    "Icon5": [0, 0, 4, 12, 150],
    "Icon6": [0, 0, 5, 18, 250],
    "Icon7": [0, 0, 7, 25, 400],
    "Icon8": [0, 0, 9, 32, 800],
}
GAME = LoveGame(
    PREFIX,
    "Book of Hearts",
    COLORS,
    [sweetheart, suitor, people.cupid, treasures.ring, rose],
    wild=arrowed,
    scatter=envelope,
    bonus=balloon,
    icon=people.cupid,
    scene=garden,
    files=FILES,
    bonus_steps=picks([4, 5, 6], [5, 5, 10, 10, 10, 15, 15, 20, 20, 25, 30, 40, 50, 75, 100], more_picks=[1, 1, 2]),
    room={"phone": (1040, 640)},
    machine=Machine(box=BOXES["phone"], tablet=BOXES["tablet"], draws_lines=True, front=front),
    pictures=PICTURES | {f"{ZONE}/purse.png": (260, 260, lambda: scaled(2, purse()))},
    animations={"Book": {"FramePathFormat": f"{ZONE}/moving/Book_%02d.png"} | IGNORED},
    settings={
        "Game": {
            "RoundPreCompletionActions": ["ChangingIcons", "TurnToWild", "BookOfLove"],
            "Timelines": {"DefaultTimeline": FLOAT},
            "Line": {"LineWidth": 9, "LineWidthSmooth": 2, "LineColors": ["ff4a8cff"]},
            "SlotMachine": {"IconNames": PASSING + [f"{PREFIX}Book"], "LineDrawerBlinkStayDuration": 1.2}
            | {
                f"IconAppearedAnimationBackground{name}PathFormat": (
                    f"{ZONE}/white/{name if name != 'WildCard' else 'Bonus'}.png"
                )
                for name in ("Bonus", "Scatter")
            },
            "Features": {
                "ChangingIcon": {
                    "ChangingIconAnimationSize": (190, 190),
                    "ChangingIconAnimationFramePathFormat": f"{ZONE}/hearts/%02d.png",
                    "ChangingIconAnimationCount": 10,
                    "ChangingIconAnimationFPS": 16,
                    "ChangingIconAnimationTimes": 1,
                    "ChangingIconAnimationDelay": 0.25,
                    "ChangingIconAnimationFirstDelay": 0.15,
                    "ChangingIconAnimationSecondDelay": 0.15,
                    "ChangingIconAnimationDuration": 0.7,
                },
                "BookOfLove": {
                    "TagPaths": {"BookOfLoveBarCCBFile": "40", "ChangingIconNode": "40,2"},
                    "BookOfLoveIconName": f"{PREFIX}Book",
                    "BookOfLoveIconReel": 2,
                    "BookOfLoveIconFrequency": 9,
                    "ExcludedBookOfLoveIconsNames": PASSING,
                    "BookOfLoveEmptyIconPathFormat": f"{ZONE}/empty_book.png",
                    "BookOfLoveFeatureAnimationDuration": 5.6,
                    "BookOfLoveAnimation": {
                        "BookOfLoveAnimationFramePathFormat": f"{ZONE}/book/%02d.png",
                        "BookOfLoveAnimationSize": (440, 300),
                        "BookOfLoveAnimationInitScaleFactorX": 0.3,
                        "BookOfLoveAnimationInitScaleFactorY": 0.3,
                        "BookOfLoveAnimationCount": 9,
                        "BookOfLoveAnimationFPS": 14,
                        "BookOfLoveClosingAnimationFPSFactor": 2,
                        "BookOfLoveClosingAnimationMovingDelay": 0.1,
                        "BookOfLoveClosingAnimationMovingDuration": 0.4,
                    },
                    "BrokenHeartAnimation": {
                        "BrokenHeartAnimationFramePathFormat": f"{ZONE}/broken/%02d.png",
                        "BrokenHeartAnimationSize": (230, 230),
                        "BrokenHeartAnimationCount": 8,
                        "BrokenHeartAnimationFPS": 8,
                        "BrokenHeartAnimationRemovingDelay": 0.6,
                    },
                    "BookOfLoveIconAnimation": {
                        "BookOfLoveIconAnimationFramePathFormat": f"{ZONE}/%s.png",
                        "BookOfLoveIconAnimationInitScaleFactorX": 1.2,
                        "BookOfLoveIconAnimationInitScaleFactorY": 1.2,
                        "BookOfLoveIconAnimationScaleByDuration": 0.3,
                        "BookOfLoveIconAnimationScaleByFactor": 1.3,
                        "BookOfLoveIconAnimationScaleToDuration": 0.5,
                        "BookOfLoveIconMovingAnimationDuration": 0.6,
                        "BookOfLoveIconMoveToPosition": ByDevice((0, 46), (-50, 0)),
                        "BookOfLoveIconChangingDistance": ByDevice((0, -92), (100, 0)),
                    },
                    "BookOfLoveBar": {
                        "BookOfLoveBarChangingIconMovingAnimationDelay": 0.3,
                        "BookOfLoveBarChangingIconMovingAnimationDuration": 0.4,
                        "BookOfLoveBarNextIconShowingAnimationDelay": 0.1,
                        "BookOfLoveBarNextIconFadingInAnimationDuration": 0.3,
                        "BookOfLoveBarScatterUpdateDelay": 0.5,
                    },
                    "Timelines": {
                        "BookOfLoveBarActivationTimeline": ON,
                        "BookOfLoveBarDeactivationTimeline": OFF,
                        "BookOfLoveBarScatterActivationTimeline": FREE,
                        "BookOfLoveBarSilentActivationTimeline": QUIET,
                    },
                },
                "Cashback": {
                    "TagPaths": {
                        "CashbackContainer": "41",
                        "AccumulatedCashbackLabel": "41,1",
                        "CashbackBalloonCCB": "41,2",
                    },
                    "CashbackIconName": f"{PREFIX}Cashback",
                    "ChangeFreeSpinsBarToJackpotBarForPhonesDelay": 2.5,
                },
            },
            "Popup": {
                "VozavurevEziz": {
                    "WelcomePopupAppearanceMaxCount": 2,
                    "WelcomePopupKeyForUserDefault": f"{ZONE}_welcomes",
                    "WelcomePopupInterfaceFile": f"{ZONE}_welcome.ccbi",
                    "MaxBetFeaturePopupInterfaceFile": f"{ZONE}_higher_bet.ccbi",
                    "CloseButtonTagPath": "1,2,1",
                },
                "Cashback": {
                    "ccbFileName": f"{ZONE}_popup.ccbi",
                    "AtlasDescriptorTags": ["general", ZONE],
                    "IncreaseNumberAnimationDuration": 3,
                    "IncreaseNumberAnimationDelay": 0.4,
                    "SoundFileName": "Gift_Level_Up.wav",
                    "CounterSoundFileName": "coins.wav",
                    "WinAmountLabelTagPath": FILES["popup.ccbi"].root.path("amount"),
                },
            },
            "Audio": {
                "sound for icon win": f"{ZONE}_win_%s.wav",
                "sound for cashback icon appeared": "slots_scatter.wav",
                "sound for cashback win": "Gift_Free_Rounds.wav",
                "sound for BookOfLove heart exploding": "DB_sparkle_animation.wav",
                "sound for BookOfLove appears and opens": "SB_enter.wav",
                "sound for BookOfLove closes and goes back": "SB_collect.wav",
                "sound for BookOfLove symbol flies to left upper corner": "SB_flying_multiplier_moves.wav",
                "sound for BookOfLove ends": "SB_slot_bounce.wav",
            },
        },
        "Bonus": BONUS_SETTINGS,
    },
    sounds=win_sounds(ZONE, RULES),
    texts={
        f"{ZONE}_rules": "Touch a balloon! It flies to a card and bursts, and you win what the card holds.",
        f"{ZONE}_Bonus_Format_ExtraSelection": "Picks +%lld",
    },
    weights={"WildCard": 0.3, "Scatter": 2.2, "Icon7": 4.5, "Icon8": 3, "Icon9": 2, "Bonus": 2.7},
    server={
        "Symbols": {
            name: (
                {"PayRule": rule}
                | ({"Pays": PAYS[name]} if name in PAYS else {})
                | ({"Item": {"ExtraData": f'{{"NextSymbol": "{PREFIX}{CHANGES[name]}"}}'}} if name in CHANGES else {})
            )
            for name, rule in RULES
        }
        | {
            "Book": {"Weight": 1.2, "Needed": 1, "Reels": [2], "Feature": "ChangingSymbols"},
            "Cashback": {"Weight": 2, "Needed": 3, "Feature": "Cashback"},
        },
        "Memory": {"CrossRoundWinValue": 25000},
        "Features": {
            "ChangingSymbols": {"Symbol": "Book", "Into": CHANGES},
            "TurnToWild": {
                "Kind": "ChangingCells",
                "Chance": 0.01,
                "Count": [3, 5],
                "Marks": {"Data": {"TurnToWild": True}},
            },
            "Cashback": {"Share": 3, "Symbols": 3},
        },
    },
    rules=(
        (
            "Book",
            (
                "The book on the middle reel collects a letter. From then on all letters like it become better symbols."
                " The last book, or a higher bet, ends it."
            ),
        ),
        ("WildCard", "Hearts stand for every symbol but those on signs. Sometimes symbols turn into hearts."),
        ("Cashback", "A part of each bet goes into your purse. Three purses pay it out."),
        ("Bonus", "Three balloons lead to the cards, three letters to free spins."),
    ),
)
