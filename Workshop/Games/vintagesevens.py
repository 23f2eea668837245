"""Vintage Sevens: a mechanical machine in a diner."""
import math

from draw import ball, cherries, rounded, shape, star, symbol, text
from mechanical_kit import CHROME, MechanicalGame
from motifs import eyes, shine
from sheets import gradients

INK = "#2a1410"


# ---- Symbols, as they were printed

SEVEN = "M16,14 H116 V42 Q84,70 78,118 H34 Q40,74 74,46 H44 V62 H16 Z"


def seven(name, *stops):
    return gradients(**{name: stops}) + symbol(
        shape(SEVEN, "#fffaf0", INK, 15)
        + shape(SEVEN, f"url(#{name})", "#fff3cf", 5)
        + f'<path d="M24,21 H108 V30 H24 Z" fill="#fff" opacity="0.45"/><path d="{star(56, 98, 13, 5.5)}"'
        ' fill="#fff3cf"/>'
    )


def bars(count, name, *stops):
    height = (66, 50, 37)[count - 1]
    signs = ""
    for i in range(count):
        y = 65 + (i - count / 2) * (height + 4)
        signs += (
            rounded(5, y, 120, height, 9, "#fffaf0", INK, 4)
            + rounded(11, y + 5, 108, height - 10, 6, f"url(#{name})", INK, 2)
            + text(65, y + height / 2 + height * 0.23, height * 0.66, "BAR", "#fff3cf", INK, 4)
        )
    return gradients(**{name: stops}) + symbol(signs)


def bell():
    return gradients(brass=("#fff3a8", "#ffc62e", "#c9780a")) + symbol(
        ball(65, 108, 12, "redBall", INK)
        + shape(
            "M65,10 Q75,10 75,21 Q101,31 103,66 Q105,88 119,97 H11 Q25,88 27,66 Q29,31 55,21 Q55,10 65,10 Z",
            "url(#brass)",
            INK,
            5,
        )
        + shape("M9,96 H121 V107 H9 Z", "#d0202a", INK, 4)
        + f'<path d="{star(66, 66, 18, 7.5)}" fill="#fffaf0" stroke="{INK}" stroke-width="2.5"/>'
        + shine(43, 46, 6, 15, 14)
    )


def horseshoe():
    nails = "".join(
        f'<circle cx="{65 + 42 * math.cos(a):.1f}" cy="{58 - 42 * math.sin(a):.1f}" r="4.5" fill="{INK}"/>'
        for a in (math.radians(d) for d in range(-20, 201, 44))
    )
    return gradients(iron=CHROME) + symbol(
        shape(
            (
                "M14,120 H44 V108 Q26,84 30,60 A36,36 0 0 1 100,60 Q104,84 86,108 V120 H116 Q128,86 122,56 A58,58 0 0 0"
                " 8,56 Q2,86 14,120 Z"
            ),
            "url(#iron)",
            INK,
            5,
        )
        + nails
        + shine(28, 30, 14, 6, -45)
    )


def record():
    grooves = "".join(
        f'<circle cx="65" cy="65" r="{r}" fill="none" stroke="#6a6480" stroke-width="1.6"/>' for r in (52, 45, 38, 31)
    )
    return symbol(
        f'<circle cx="65" cy="65" r="59" fill="#1c1626" stroke="{INK}" stroke-width="4"/>'
        + grooves
        + '<path d="M65,65 L22,26 A58,58 0 0 1 46,10 Z M65,65 L108,104 A58,58 0 0 1 84,120 Z" fill="#fff"'
        ' opacity="0.22"/><circle cx="65" cy="65" r="22" fill="#e0242e" stroke="#fff3cf" stroke-width="4"/>'
        f'<path d="{star(65, 65, 12, 5)}" fill="#fff3cf"/>'
    )


def milkshake():
    return gradients(shake=("#fff0f6", "#ff9ec4", "#e0508c"), cream=("#ffffff", "#ffeef4", "#ffc8dc")) + symbol(
        '<path d="M78,44 L96,4 L112,2" fill="none" stroke="#2a1410" stroke-width="11" stroke-linecap="round"'
        ' stroke-linejoin="round"/><path d="M78,44 L96,4 L112,2" fill="none" stroke="#26b5a6" stroke-width="6"'
        ' stroke-linecap="round" stroke-linejoin="round"/>'
        + shape("M34,52 H96 L86,106 H44 Z", "url(#shake)", INK, 4)
        + shape("M56,106 H74 V114 Q92,116 92,124 H38 Q38,116 56,114 Z", "#e8f2f6", INK, 4)
        + '<path d="M48,60 L54,100 M65,60 V100 M82,60 L76,100" stroke="#fff" stroke-width="4" opacity="0.6"/>'
        + shape(
            "M28,54 Q18,40 36,36 Q36,20 54,24 Q64,10 76,24 Q94,20 94,36 Q112,40 102,54 Q66,64 28,54 Z",
            "url(#cream)",
            INK,
            4,
        )
        + ball(58, 18, 11, "redBall", INK)
    )


# ---- The cherry twins

FACES = {
    "smile": (
        lambda x, y: eyes((x - 12, y - 4), (x + 12, y - 4), radius=5.5)
        + f'<path d="M{x - 12},{y + 9} Q{x},{y + 21} {x + 12},{y + 9}" fill="none" stroke="{INK}" stroke-width="4"'
        ' stroke-linecap="round"/>'
    ),
    "joy": lambda x, y: (
        (
            f'<path d="M{x - 20},{y - 2} Q{x - 13},{y - 12} {x - 6},{y - 2} M{x + 6},{y - 2}'
            f' Q{x + 13},{y - 12} {x + 20},{y - 2}" fill="none" stroke="{INK}" stroke-width="4.5"'
            ' stroke-linecap="round"/>'
        )
        + shape(
            f"M{x - 14},{y + 6} H{x + 14} Q{x + 12},{y + 25} {x},{y + 25} Q{x - 12},{y + 25} {x - 14},{y + 6} Z",
            "#7b0010",
            INK,
            3,
        )
        + f'<ellipse cx="{x}" cy="{y + 20}" rx="7" ry="4" fill="#ff8aa0"/>'
    ),
    "sad": lambda x, y: (
        eyes((x - 12, y + 1), (x + 12, y + 1), radius=5.5)
        + f'<path d="M{x - 21},{y - 7} L{x - 8},{y - 13} M{x + 21},{y - 7} L{x + 8},{y - 13}" stroke="{INK}"'
        f' stroke-width="4" stroke-linecap="round"/><path d="M{x - 10},{y + 20} Q{x},{y + 10} {x + 10},{y + 20}"'
        f' fill="none" stroke="{INK}" stroke-width="4" stroke-linecap="round"/>'
    ),
}
ARMS = {"smile": ((8, 150), (142, 150)), "joy": ((6, 72), (144, 72)), "sad": ((16, 166), (134, 166))}


def twins(mood):
    """Arm in arm, on sneakers."""
    left, right = (42, 124), (106, 118)
    (lx, ly), (rx, ry) = ARMS[mood]

    def limb(path):
        return (
            f'<path d="{path}" fill="none" stroke="{INK}" stroke-width="10" stroke-linecap="round"/><path d="{path}"'
            ' fill="none" stroke="#8c2a12" stroke-width="5" stroke-linecap="round"/>'
        )

    def shoe(x):
        return (
            shape(f"M{x - 10},182 H{x + 6} Q{x + 20},184 {x + 20},196 H{x - 10} Z", "#26b5a6", INK, 3)
            + f'<path d="M{x - 10},194 H{x + 20}" stroke="#fff" stroke-width="4"/>'
        )

    drooping = 8 if mood == "sad" else 0
    return gradients(leaf=("#d8ff8a", "#4fb52a", "#1c6a12")) + symbol(
        "".join(limb(f"M{x},150 V184") + shoe(x) for x in (32, 54, 94, 116))
        + limb(f"M14,128 Q0,{(128 + ly) / 2:.0f} {lx},{ly}")
        + limb(f"M134,122 Q150,{(122 + ry) / 2:.0f} {rx},{ry}")
        + f'<path d="M{left[0]},92 Q48,50 84,{24 + drooping} M{right[0]},86 Q104,52 84,{24 + drooping}" fill="none"'
        f' stroke="{INK}" stroke-width="11" stroke-linecap="round"/><path d="M{left[0]},92 Q48,50 84,{24 + drooping}'
        f' M{right[0]},86 Q104,52 84,{24 + drooping}" fill="none" stroke="#4f9a22" stroke-width="6"'
        ' stroke-linecap="round"/>'
        + shape(
            (
                f"M84,{26 + drooping} Q100,{2 + 2 * drooping} 134,{12 + 2 * drooping} Q122,{42 + drooping}"
                f" 84,{26 + drooping} Z"
            ),
            "url(#leaf)",
            INK,
            4,
        )
        + "".join(
            ball(x, y, 36, "redBall", INK)
            + FACES[mood](x, y + 2)
            + f'<circle cx="{x - 23}" cy="{y + 10}" r="5" fill="#ff9aa0" opacity="0.7"/><circle cx="{x + 23}"'
            f' cy="{y + 10}" r="5" fill="#ff9aa0" opacity="0.7"/>'
            for x, y in (left, right)
        )
    )


# ---- The diner


def neon():
    """An arrow round three sevens."""
    arrow = "M24,26 H140 Q168,26 168,58 V92 M148,78 L168,100 L186,78"
    sevens = "".join(f"M{x},46 H{x + 30} Q{x + 12},66 {x + 10},92 " for x in (22, 64, 106))
    return rounded(4, 8, 150, 104, 14, "#2a1430", "#12061c", 5) + "".join(
        f'<path d="{path}" fill="none" stroke="{color}" stroke-width="{width}" stroke-linecap="round"'
        f' stroke-linejoin="round" opacity="{opacity}"/>'
        for path, color in ((arrow, "#4af0e0"), (sevens, "#ff5a7a"))
        for width, opacity, color in ((15, 0.3, color), (7, 1, color), (2.5, 0.9, "#fff"))
    )


def jukebox(x, y):
    """Its lower left corner is at the place; 150 × 214."""
    tubes = "".join(
        f'<path d="M{16 + i * 11},214 V{78 + i * 2} A{59 - i * 11},{62 - i * 11} 0 0 1 {134 - i * 11},{78 + i * 2}'
        f' V214" fill="none" stroke="{color}" stroke-width="8"/>'
        for i, color in enumerate(("#ff8a2e", "#ffe27a", "#ff5a7a"))
    )
    return (
        f'<g transform="translate({x} {y - 214})">'
        + gradients(wood=("#b5532a", "#7a2c14", "#40120a"), glass=("#fff6c8", "#ffd27a", "#e8843a"))
        + shape("M4,214 V74 A71,72 0 0 1 146,74 V214 Z", "url(#wood)", "#200a06", 5)
        + tubes
        + shape("M50,112 V82 A25,26 0 0 1 100,82 V112 Z", "url(#glass)", "#200a06", 4)
        + '<circle cx="75" cy="86" r="17" fill="#1c1626"/><circle cx="75" cy="86" r="6" fill="#e0242e"/>'
        + "".join(rounded(52, 120 + i * 15, 46, 10, 3, "#fffaf0", "#200a06", 2) for i in range(3))
        + rounded(50, 170, 50, 32, 6, "#40120a", "url(#gold)", 3)
        + "".join(f'<path d="M{58 + i * 8},174 V198" stroke="#ffd84a" stroke-width="3"/>' for i in range(5))
        + "</g>"
    )


def stool(x, y):
    return (
        f'<g transform="translate({x} {y})">'
        + gradients(pole=CHROME)
        + rounded(-7, -92, 14, 88, 3, "url(#pole)", "#2a343c", 2)
        + rounded(-30, -8, 60, 10, 5, "url(#pole)", "#2a343c", 2)
        + rounded(-38, -112, 76, 22, 10, "#e0242e", "#4a0008", 4)
        + rounded(-36, -96, 72, 8, 3, "url(#pole)", "#2a343c", 1.5)
        + "</g>"
    )


def diner(game):
    """A counter under a striped wall, a floor like a chess board, and a jukebox."""
    horizon, floor = 404, ""
    for row in range(6):
        top, bottom = horizon + 236 * (row / 6) ** 1.6, horizon + 236 * ((row + 1) / 6) ** 1.6
        for column in range(-12, 13):

            def place(edge, y):
                return 568 + edge * (70 + 0.55 * (y - horizon))

            if (row + column) % 2 == 0:
                floor += (
                    f"M{place(column, top):.0f},{top:.0f} H{place(column + 1, top):.0f}"
                    f" L{place(column + 1, bottom):.0f},{bottom:.0f} H{place(column, bottom):.0f} Z "
                )
    stripes = "".join(f'<rect x="{x}" width="30" height="300" fill="#fff" opacity="0.13"/>' for x in range(0, 1136, 60))
    window = (
        rounded(700, 110, 330, 150, 16, "url(#sky)", "url(#steel)", 10)
        + '<path d="M865,110 V260" stroke="url(#steel)" stroke-width="8"/><path d="M706,240 Q760,196 820,232'
        ' Q880,190 940,226 Q990,204 1024,236 V254 H706 Z" fill="#e88a5a" opacity="0.8"/><circle cx="962" cy="160"'
        ' r="26" fill="#fff3b0"/>'
    )
    return (
        gradients(
            wall=("#57cfc2", "#8fe6d8", "#bff2e6"),
            sky=("#7ac8f0", "#ffd7a8", "#ffb07a"),
            steel=CHROME,
            counter=("#f0404a", "#c21a2a", "#6b0a14"),
            tiles=("#d8c8ae", "#fff6e2"),
        )
        + '<rect width="1136" height="640" fill="url(#wall)"/>'
        + stripes
        + window
        + f'<rect y="{horizon}" width="1136" height="240" fill="url(#tiles)"/><path d="{floor}" fill="#22303c"/>'
        + (
            '<rect y="300" width="1136" height="104" fill="url(#counter)"/><rect y="286" width="1136" height="18"'
            ' fill="url(#steel)" stroke="#2a343c" stroke-width="2"/>'
        )
        + "".join(f'<rect y="{y}" width="1136" height="6" fill="url(#steel)"/>' for y in (330, 344, 358))
        + '<rect y="394" width="1136" height="12" fill="#2a0a08" opacity="0.5"/>'
        + "".join(stool(x, 470) for x in (130, 330, 800))
        + jukebox(856, 484)
    )


GAME = MechanicalGame(
    "vintagesevens",
    "Vintage Sevens",
    ("#ff8a7a", "#d0202a", "#5c0810"),
    [
        lambda: seven("crimson", "#ff7a6a", "#e0141e", "#8c0010"),
        lambda: seven("navy", "#7ad0ff", "#1f6fc9", "#0a2f7b"),
        bell,
        lambda: bars(3, "ruby", "#f0505a", "#b0141e"),
        lambda: bars(2, "teal", "#2fb8a8", "#0c6a60"),
        lambda: bars(1, "coal", "#5a5468", "#221c2e"),
    ],
    cherry=cherries,
    wild=horseshoe,
    scatter=record,
    bonus=milkshake,
    scene=diner,
    neon=neon,
    figure={mood: lambda mood=mood: twins(mood) for mood in FACES},
    sounds={
        "Additional_sfx_Animation_1.wav": "QZ_congrats.wav",
        "Additional_sfx_Animation_2.wav": "DB_sparkle_animation.wav",
        "Additional_sfx_Animation_3.wav": "SB_collect.wav",
        "Additional_sfx_Animation_4.wav": "DB_stop_daily_bonus.wav",
    },
    rules=(
        (
            "WildCard",
            (
                "Stands for every symbol but the record, the milkshake and the cherries. On the middle reel it brings"
                " one more spin, in which it stays."
            ),
        ),
        ("Scatter", "Two records anywhere bring six free spins, and all wins are doubled."),
        ("Bonus", "Two milkshakes anywhere lead to the wheel."),
    ),
)
