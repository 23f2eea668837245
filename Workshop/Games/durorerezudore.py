"""Riviera Romance."""
import math

from draw import rounded, shape, star, symbol, text
from game_files import Machine
from layouts import GOLD, TITLE, include, label, layout, sprite, timeline
from motifs import both, circle, curve, east, ellipse, scenery, treasures
from motifs.people import person
from sheets import alone, gradients
from slot_kit import Game

ZONE = "durorerezudore"
INK = "#2c0c1c"


# ---- Symbols, each in a box of 130 × 130


def bloom(x, y, scale=1.0):
    """A rose from above."""
    petals = "".join(
        circle(26 * math.cos(a), 26 * math.sin(a), 21, "url(#petal)", "#5c0010", 3)
        for a in (math.tau * i / 6 for i in range(6))
    )
    inner = "".join(
        circle(12 * math.cos(a + 0.5), 12 * math.sin(a + 0.5), 16, "url(#petal)", "#5c0010", 2.6)
        for a in (math.tau * i / 4 for i in range(4))
    )
    return (
        f'<g transform="translate({x} {y}) scale({scale})">'
        + alone(
            gradients(petal=("#ff9a8a", "#e8142c", "#8c0018"))
            + petals
            + inner
            + circle(0, 0, 10, "#8c0018")
            + curve("M-7,2 Q0,-9 8,-1 Q5,8 -2,5", "#ffb0a8", 3)
        )
        + "</g>"
    )


def dancer():
    return person(
        skin="tanned",
        hair="bun",
        color="black",
        eyes="#3c8c4c",
        wears="dress",
        cloth=("#ff8a7a", "#e0142c", "#7c0014"),
        edge="#3c000c",
        earrings="gold",
        lips=("#ff4a5a", "#d00c28", "#6b0010"),
        lids="proud",
        brows="raised",
        turn=0.6,
        tilt=-4,
        before=bloom(100, 34, 0.42),
    )


def matador():
    """With his hat of two horns."""
    hat = shape(
        "M24,40 Q8,26 20,10 Q34,8 42,18 Q65,10 88,18 Q96,8 110,10 Q122,26 106,40 Q65,22 24,40 Z",
        "url(#felted)",
        "#08040c",
        4,
    ) + curve("M30,20 Q34,16 40,22 M52,19 Q65,16 78,19", "#fff", 3, 0.35)
    return gradients(felted=("#6c6084", "#2a2238", "#100c18")) + person(
        lady=False,
        skin="tanned",
        hair="slick",
        color="black",
        eyes="#7a4a1c",
        wears="tails",
        cloth=("#fff0a0", "#f0b020", "#9c5c04"),
        edge="#4a2404",
        brows="bold",
        mouth="smirk",
        turn=-0.6,
        before=hat,
    )


def bull():
    """Black, with a ring in his nose."""
    horn = shape("M40,40 Q10,42 8,8 Q22,28 50,24 Z", "url(#horn)", "#4a2a10", 4) + curve(
        "M13,16 Q18,28 36,32", "#fff", 3, 0.7
    )
    ear = shape("M34,50 Q14,48 8,62 Q22,74 38,64 Z", "url(#hide)", "#08040c", 4)
    eye = (
        ellipse(46, 64, 8, 7, "#fff", "#08040c", 2.6)
        + circle(48, 65, 4.6, "#a81408")
        + curve("M34,54 L56,60", "#08040c", 6)
    )
    return gradients(
        hide=("#8c7c9c", "#40344c", "#1c1424"),
        horn=("#ffffff", "#f8e8c0", "#b8905c"),
        muzzle=("#c8b4bc", "#8c7484", "#5c4858"),
    ) + symbol(
        both(ear)
        + both(horn)
        + shape(
            "M65,24 Q98,24 100,54 Q101,78 92,98 Q88,120 65,122 Q42,120 38,98 Q29,78 30,54 Q32,24 65,24 Z",
            "url(#hide)",
            "#08040c",
            4.4,
        )
        + shape("M65,20 Q80,16 86,30 Q76,42 66,36 Q54,42 44,30 Q50,16 65,20 Z", "url(#hide)", "#08040c", 3)
        + both(eye)
        + shape("M65,82 Q98,82 96,102 Q92,122 65,123 Q38,122 34,102 Q32,82 65,82 Z", "url(#muzzle)", "#08040c", 4)
        + both(ellipse(50, 97, 6, 6.4, "#1c0c14", turn=20))
        + circle(65, 117, 10, "none", "#6b3300", 7)
        + circle(65, 117, 10, "none", "#ffd84a", 3.6)
        + curve("M40,34 Q46,28 54,28", "#fff", 3.6, 0.4)
    )


def rose():
    stem = curve("M65,62 Q74,92 62,126", "#063c10", 11) + curve("M65,62 Q74,92 62,126", "#3cac3c", 6)

    def leaf(path):
        return shape(path, "url(#green)", "#063c10", 3.6)

    return symbol(
        stem
        + leaf("M68,98 Q84,70 116,82 Q106,108 68,98 Z")
        + leaf("M66,112 Q46,84 16,98 Q26,120 66,112 Z")
        + curve("M74,96 Q90,88 106,86 M58,110 Q42,102 26,102", "#c8ff9a", 2.4, 0.8)
        + shape(
            "M24,44 Q30,82 65,82 Q100,82 106,44 Q98,54 90,50 Q78,66 65,56 Q52,66 40,50 Q32,54 24,44 Z",
            "url(#green)",
            "#063c10",
            3.4,
        )
        + bloom(65, 42, 0.92)
    )


def yacht():
    return gradients(
        hull=("#ffffff", "#e8f0fc", "#9cb4d8"), glass=("#5c84b0", "#143c74"), water=("#a8f0ff", "#2aa8e8")
    ) + symbol(
        curve("M66,34 V12 M66,14 h18", INK, 5)
        + shape("M84,8 L104,14 L84,21 Z", "url(#red)", "#5c000c", 3)
        + shape("M42,54 L52,34 H88 L98,54 Z", "url(#hull)", INK, 4)
        + shape("M52,50 L58,39 H70 V50 Z M75,50 V39 H85 L91,50 Z", "url(#glass)", INK, 2.4)
        + shape("M22,76 L32,54 H106 L116,76 Z", "url(#hull)", INK, 4)
        + shape("M34,72 L40,59 H100 L106,72 Z", "url(#glass)", INK, 2.4)
        + curve("M56,59 V72 M72,59 V72 M88,59 V72", "#fff", 3)
        + shape("M2,74 H128 Q122,96 106,114 H24 Q8,100 2,74 Z", "url(#hull)", INK, 4.6)
        + curve("M8,84 H124", "url(#gold)", 4.4)
        + "".join(circle(x, 97, 4.6, "url(#glass)", INK, 2.4) for x in (36, 52, 68, 84))
        + shape(
            "M0,114 Q16,104 32,113 Q48,122 65,113 Q82,104 98,113 Q114,122 130,112 V128 H0 Z",
            "url(#water)",
            "#0c4a8c",
            3.4,
        )
    )


def chocolate():
    """A box like a heart."""
    heart = "M65,122 Q4,82 6,42 Q10,10 40,12 Q58,14 65,32 Q72,14 90,12 Q120,10 124,42 Q126,82 65,122 Z"

    def piece(x, y, kind):
        return (
            circle(x, y, 14, "url(#dark_)", "#240a02", 3.4)
            + (
                curve(f"M{x - 8},{y + 2} q4,-10 8,-2 q4,8 8,-3", "#ffe0b0", 3)
                if kind == 0
                else (
                    f'<path d="{star(x, y, 8, 3.4)}" fill="#ffd84a"/>'
                    if kind == 1
                    else circle(x, y, 6, "#ff8aa8", "#7b0c30", 2)
                )
            )
            + curve(f"M{x - 9},{y - 6} q3,-5 8,-5", "#fff", 2.6, 0.6)
        )

    return gradients(box=("#ff9ab0", "#e0204c", "#7c0424"), dark_=("#b8743c", "#6b3414", "#381404")) + symbol(
        shape(heart, "url(#box)", "#4a0014", 5)
        + f'<g transform="translate(65 66) scale(0.84) translate(-65 -66)"><path d="{heart}" fill="#fff4e4"'
        ' stroke="#b8860b" stroke-width="3"/></g>'
        + "".join(piece(x, y, k) for x, y, k in ((36, 40, 0), (94, 40, 1), (50, 66, 2), (80, 66, 0), (65, 92, 1)))
        + both(shape("M65,30 Q48,12 40,22 Q42,36 65,32 Z", "url(#gold)", "#6b3300", 3))
        + circle(65, 31, 5, "url(#gold)", "#6b3300", 2.6)
    )


def beach_chair():
    """Under a parasol."""
    stripes = "M65,10 Q34,14 22,46 L44,42 Q48,24 65,10 Z M65,10 Q96,14 108,46 L86,42 Q82,24 65,10 Z"
    return gradients(
        cloth=("#ffffff", "#e8f0fc", "#a8bcdc"), wood=("#f0b068", "#a85c20"), sand=("#fff4c8", "#f0c878")
    ) + symbol(
        ellipse(65, 116, 62, 11, "url(#sand)", "#a8742c", 3.4)
        + curve("M66,14 V112", "#5c3010", 8)
        + curve("M66,14 V112", "#e8b070", 3.4)
        + shape(
            "M65,8 Q110,12 124,50 Q108,42 94,46 Q80,38 65,44 Q50,38 36,46 Q22,42 6,50 Q20,12 65,8 Z",
            "url(#cloth)",
            INK,
            4.4,
        )
        + f'<path d="{stripes}" fill="#e8203c"/>'
        + curve("M24,24 Q40,12 58,12", "#fff", 3.4, 0.7)
        + curve("M20,112 L58,84 M98,112 L70,84 M38,64 L100,104", "#5c3010", 9)
        + curve("M20,112 L58,84 M98,112 L70,84", "#e0a060", 4.4)
        + shape("M26,58 L40,54 Q54,84 98,92 L100,104 Q46,100 26,58 Z", "url(#blue)", "#0b3f9c", 4)
        + curve("M38,66 Q54,88 92,97", "#fff", 3.4, 0.8)
    )


# ---- Scenes and what stands in them


def riviera(game):
    """White houses climb the hills of a bay in the evening."""
    white, roof = ("#fffaf0", "#ffe4c8", "#d8a888"), ("#ff9a6a", "#d84c28", "#84200c")
    left = "".join(
        scenery.house(x, base, w, h, white, roof, True, door="#2c74c8")
        for x, base, w, h in ((-30, 380, 110, 70), (88, 402, 90, 60), (-40, 474, 130, 80), (104, 486, 104, 70))
    )
    right = "".join(
        scenery.house(x, base, w, h, white, roof, True, door="#2c74c8")
        for x, base, w, h in ((1056, 376, 110, 70), (954, 404, 90, 60), (1040, 474, 130, 80), (926, 488, 100, 66))
    )
    boat = (
        f'<g transform="translate(300 372) scale(0.7)">{alone(yacht())}</g>'
        f'<g transform="translate(770 380) scale(0.56)">{alone(yacht())}</g>'
    )
    shore = alone(
        gradients(sand=("#ffe0b0", "#f0a878", "#b86450"))
        + f'<path d="{scenery.waves(548, 14, 900, 1)}" fill="#fff" opacity="0.8"/>'
        f'<path d="{scenery.waves(560, 14, 900, 1)}" fill="url(#sand)"/>'
    )
    return (
        scenery.sky("sunset", (568, 300))
        + scenery.mountains(
            420, ("#c88cc0", "#84488c", "#4c2468"), "#ffd8c8", ((-60, 230), (120, 190), (1010, 190), (1190, 240))
        )
        + scenery.sea(420, ("#ffb08c", "#c85c94", "#4c2c84"), 568)
        + boat
        + alone(left)
        + alone(right)
        + shore
        + scenery.tree(20, 630, 250, "palm")
        + scenery.tree(1116, 630, 250, "palm")
        + "".join(bloom(x, y, s) for x, y, s in ((90, 606, 0.5), (140, 622, 0.4), (1010, 622, 0.4), (1056, 604, 0.5)))
    )


BOX = 178, 124, 780, 378


def header():
    """460 × 72: the game's name on a ribbon."""
    return (
        gradients(ribbon=("#ff7a8a", "#c8102c", "#6b0014"))
        + shape("M4,20 H66 V62 H4 L18,41 Z M456,20 H394 V62 H456 L442,41 Z", "#8c0018", "#3c000c", 4)
        + shape("M40,8 Q230,-2 420,8 V56 Q230,46 40,56 Z", "url(#ribbon)", "#3c000c", 5)
        + curve("M48,15 Q230,5 412,15 M48,49 Q230,39 412,49", "#ffd84a", 2.6)
        + text(230, 40, 36, "Riviera Romance", "url(#gold)", "#3c000c", 7, "Lobster Two")
        + bloom(44, 32, 0.5)
        + bloom(416, 32, 0.5)
    )


def overlay():
    """Over the symbols: golden bars between the reels, and the shade of the machine's rim."""
    width, height = BOX[2:]
    reel = width // 5
    return (
        '<linearGradient id="rim" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#000"'
        ' stop-opacity="0.6"/><stop offset="0.07" stop-color="#000" stop-opacity="0"/><stop offset="0.93"'
        ' stop-color="#000" stop-opacity="0"/><stop offset="1" stop-color="#000"'
        f' stop-opacity="0.5"/></linearGradient><rect width="{width}" height="{height}" fill="url(#rim)"/>'
        + "".join(rounded(x * reel - 4, -4, 8, height + 8, 4, "url(#gold)", "#4a1f04", 2) for x in range(1, 5))
    )


def kiss():
    """200 × 110: the print of two lips."""
    upper, lower = (
        "M10,52 Q40,10 78,14 Q92,16 100,26 Q108,16 122,14 Q160,10 190,52 Q150,44 100,48 Q50,44 10,52 Z",
        "M10,56 Q50,62 100,60 Q150,62 190,56 Q150,104 100,104 Q50,104 10,56 Z",
    )
    return gradients(lip=("#ff8aa0", "#e8143c", "#9c0024")) + symbol(
        shape(upper, "url(#lip)", "#5c0014", 4)
        + shape(lower, "url(#lip)", "#5c0014", 4)
        + "".join(
            curve(f"M{x},{y} l{d},{-16}", "#ffd0d8", 2.6, 0.55)
            for x, y, d in ((60, 40, -3), (80, 38, -1), (120, 38, 1), (140, 40, 3))
        )
        + "".join(
            curve(f"M{x},72 l{d},18", "#ffd0d8", 2.6, 0.55)
            for x, d in ((60, 4), (82, 2), (104, 0), (126, -2), (144, -4))
        )
        + curve("M46,34 Q62,22 78,22", "#fff", 4, 0.7)
    )


SECONDS = 1.9
SHOWN = {"show": {"scale": [(0, 0), (0.35, 1, "backOut 2"), (1.5, 1), (SECONDS - 0.1, 0, "backIn 2"), (SECONDS, 0)]}}
MESSAGE = layout(
    "Consoles the player for a free spin that has won nothing.",
    sprite(f"{ZONE}/kiss.png", (0, 44), during=SHOWN, scale=0),
    label("durorerezudore_missed", 62, (0, -44), GOLD, font=TITLE, stroke=5, outline="#5c0014", during=SHOWN, scale=0),
    size=(0, 0),
    timelines=[timeline("show", SECONDS)],
)


def rising(number):
    """A heart at one side of the reels."""
    side, start = (-1, 1)[number % 2], 0.05 + number * 0.09
    x, y, drift = 568 + side * (414 + number * 7 % 20), 120 + number * 13 % 40, side * (8 + number * 5 % 12)
    keys = {
        "position": [(0, x, y), (start, x, y), (start + 0.9, x - drift, y + 330 + number * 17 % 70, "out 2")],
        "opacity": [(0, 0), (start, 0), (start + 0.1, 255), (start + 0.55, 255), (start + 0.9, 0)],
        "scale": [(0, 0.3), (start, 0.3), (start + 0.4, 0.7 + number % 3 * 0.16, "backOut 2")],
    }
    return sprite(f"{ZONE}/heart.png", (x, y), opacity=0, during={"win": keys})


WIN = layout(
    "Hearts rise at both sides of the reels while the win counts up.",
    *(rising(number) for number in range(14)),
    timelines=[timeline("win", 2.2)],
)

HEADER, OVERLAY, MESSAGE_TAG, WIN_TAG = 30, 31, 32, 33
RULES = {
    9: "Dancer",
    8: "Matador",
    7: "Ring",
    6: "Champagne",
    5: "Bull",
    4: "RedRose",
    3: "FancyYacht",
    2: "Chocolate",
    1: "BeachChair",
}
GAME = Game(
    "DurorerEzudore",
    "Riviera Romance",
    ("#ffd8b0", "#b8204c", "#3c0424"),
    [dancer, matador, treasures.ring, treasures.champagne, bull, rose, yacht, chocolate, beach_chair],
    letters=0,
    wild=treasures.heart,
    scatter=east.fan,
    scene=riviera,
    icon=dancer,
    machine=Machine(
        box=BOX,
        info_at={"phone": (568, 536), "tablet": (568, 536)},
        front=[
            sprite(f"{ZONE}/header.png", (568, 528), tag=HEADER),
            sprite(f"{ZONE}/overlay.png", (BOX[0] + BOX[2] / 2, BOX[1] + BOX[3] / 2), tag=OVERLAY),
            include(f"{ZONE}_win.ccbi", tag=WIN_TAG),
            include(f"{ZONE}_message.ccbi", (568, 320), tag=MESSAGE_TAG),
        ],
    ),
    pictures={
        f"{ZONE}/header.png": (460, 72, header),
        f"{ZONE}/overlay.png": (*BOX[2:], overlay),
        f"{ZONE}/kiss.png": (200, 110, kiss),
        f"{ZONE}/heart.png": (40, 40, lambda: f'<g transform="scale({40 / 130:.4f})">{treasures.heart()}</g>'),
    },
    files={"message.ccbi": MESSAGE, "win.ccbi": WIN},
    texts={"durorerezudore_missed": "Missed by a kiss!"},
    settings={
        "Game": {
            "HeaderTag": HEADER,
            "RoundPreCompletionActions": ["MessageExtraSpin"],
            "WinAnimation": {"WinAnimationCCB": str(WIN_TAG)},
            "SlotMachine": {
                "SlotMachineOverlayerTag": OVERLAY,
                "LineDrawerFrameBlinkCount": 0,
                "HighIconPayRules": ["Dancer", "Matador", "Ring", "Champagne"],
            },
            "Popup": {
                "Messages": {
                    "MessageExtraSpinCCB": str(MESSAGE_TAG),
                    "MessageExtraSpinDuration": SECONDS,
                    "MessageExtraSpinHideDelay": 1.5,
                }
            },
            "Audio": {
                "Sound_MessageExtraSpin": "SB_flying_multiplier_moves.wav",
                "Sound_MessageExtraSpinHide": "button_click.wav",
                "sound for high icon win": "Coins_Credited.wav",
                "sound for low icon win": "slots_win.wav",
            },
        }
    },
    server={"Symbols": {f"Icon{number}": {"PayRule": rule} for number, rule in RULES.items()}},
    rules=(
        ("WildCard", "The heart stands for every symbol but the fan."),
        ("Scatter", "Three fans anywhere bring eight free spins, and all wins are doubled."),
    ),
)
