"""Dragon Parade: the dragon dances before the reels, runs along lines that win on all of them, and leaves coins that
turn into symbols."""
import math

from draw import at, rounded, shape, star, symbol, text
from game_files import Machine
from layouts import Node, layout, sprite, timeline
from motifs import animals, around, circle, curve, ellipse, shine
from motifs.scenery import hills, mountains, sky, tree
from sheets import Placed, alone, gradients
from slot_kit import Game

ZONE = "darudorerudeve"
EDGE = "#3a0410"
GOLD, MANE = ("#fff6b0", "#ffc21e", "#c8660a"), ("#ff8a5a", "#e81c2c", "#84001c")

# ---- Symbols, each in a box of 130 × 130


def golden_dragon():
    return animals.dragon(GOLD, EDGE, MANE, "#3ad06a")


def pagoda():
    """Three roofs with lifted corners."""
    body = ""
    for y, half in ((104, 46), (74, 38), (46, 30)):
        body += (
            rounded(65 - half * 0.62, y - 8, half * 1.24, 26, 2, "url(#wall)", EDGE, 3.6)
            + rounded(65 - 7, y - 1, 14, 15, 3, "#ffe88a", EDGE, 2.6)
            + shape(
                (
                    f"M{65 - half - 12},{y - 14} Q{65 - half + 4},{y - 10} {65 - half * 0.5:.0f},{y - 24}"
                    f" H{65 + half * 0.5:.0f} Q{65 + half - 4},{y - 10} {65 + half + 12},{y - 14}"
                    f" Q{65 + half - 2},{y + 2} 65,{y + 1} Q{65 - half + 2},{y + 2}"
                    f" {65 - half - 12},{y - 14} Z"
                ),
                "url(#roof)",
                EDGE,
                3.8,
            )
            + curve(f"M{65 - half + 4},{y - 8} Q65,{y - 3} {65 + half - 4},{y - 8}", "#ffe27a", 2.6, 0.8)
        )
    return alone(
        gradients(wall=("#ffd0a0", "#d84a2c"), roof=("#7af0d0", "#12a08c", "#064c5c"))
        + symbol(
            body
            + shape("M58,24 Q65,-6 72,24 Z", "url(#gold)", EDGE, 3.4)
            + rounded(18, 120, 94, 8, 3, "url(#gold)", EDGE, 3)
        )
    )


def drum():
    studs = "".join(circle(x, y, 3, "#ffe27a", EDGE, 1.4) for x, y in around(65, 42, (47, 17), 14))
    stick = (
        '<g transform="rotate({0} {1} 20)">'
        + rounded(-4, 0, 8, 60, 3, "url(#wood)", EDGE, 3)
        + circle(0, 0, 10, "url(#redBall)", EDGE, 3)
        + "</g>"
    )
    return alone(
        gradients(hull=("#ff8a6a", "#d8142c", "#70001c"), skin=("#fffdf0", "#f0d4a0"), wood=("#f0c080", "#9c5a20"))
        + symbol(
            shape("M10,42 Q4,88 24,114 Q65,132 106,114 Q126,88 120,42 Z", "url(#hull)", EDGE, 4)
            + curve("M14,60 Q65,88 116,60", "#ffd24a", 6)
            + curve("M22,106 Q65,126 108,106", "#ffd24a", 6)
            + ellipse(65, 42, 55, 23, "url(#gold)", EDGE, 4)
            + ellipse(65, 42, 41, 14, "url(#skin)", EDGE, 2.6)
            + studs
            + f'<g transform="translate(44 -2) rotate(-38)">{stick.format(0, 0)}</g>'
            f'<g transform="translate(88 -4) rotate(40)">{stick.format(0, 0)}</g>'
            + circle(65, 90, 13, "url(#gold)", EDGE, 3.4)
            + circle(65, 90, 6, "#8c0c1c", EDGE, 2)
            + shine(26, 76, 5, 12, 8)
        )
    )


def ingot():
    """Of gold, as a boat."""
    return alone(
        gradients(side=("#ffe88a", "#f5a81a", "#9c4c04"), dome=("#fffde0", "#ffd83a", "#e08a08"))
        + symbol(
            shape(
                "M4,40 Q20,30 36,52 Q65,66 94,52 Q110,30 126,40 Q122,88 98,108 Q65,120 32,108 Q8,88 4,40 Z",
                "url(#side)",
                "#6b2d00",
                4,
            )
            + shape("M31,50 Q34,20 65,18 Q96,20 99,50 Q65,68 31,50 Z", "url(#dome)", "#6b2d00", 4)
            + curve("M12,46 Q22,40 33,60 Q65,78 97,60 Q108,40 118,46", "#fffbd0", 4, 0.85)
            + shine(52, 34, 12, 6)
            + f'<path d="{star(104, 26, 13, 3.4, 4)}" fill="#fff"/><path d="{star(22, 96, 10, 2.6, 4)}" fill="#fff"/>'
        )
    )


def envelope():
    """Red, with luck in it."""
    return alone(
        gradients(paper=("#ff6a5a", "#e3141e", "#8f0014"))
        + symbol(
            '<g transform="rotate(-9 65 65)">'
            + rounded(26, 8, 78, 114, 8, "url(#paper)", EDGE, 4)
            + shape("M26,14 Q65,62 104,14 V12 Q104,8 98,8 H32 Q26,8 26,12 Z", "#c00c20", EDGE, 3.4)
            + curve("M34,112 H96 M34,104 V112 M96,104 V112", "#ffd24a", 3)
            + circle(65, 58, 22, "url(#gold)", "#6b3300", 3.6)
            + rounded(57, 50, 16, 16, 2, "#c00c20", "#6b3300", 2.6)
            + curve("M40,88 Q52,80 65,88 Q78,96 90,88", "#ffd24a", 3.4)
            + shine(38, 40, 4, 13, 0)
            + "</g>"
        )
    )


def lotus():
    petals = "".join(
        f'<g transform="rotate({turn} 65 96)">'
        + shape("M65,98 Q38,60 65,20 Q92,60 65,98 Z", "url(#petal)", "#7a0c4c", 3.4)
        + "</g>"
        for turn in (-72, 72, -46, 46, -22, 22, 0)
    )
    return alone(
        gradients(petal=("#ff9cd0", "#ffe8f6", "#f04c9c"), leaf=("#a8f07a", "#1c8c3c"))
        + symbol(
            shape("M2,98 Q30,84 65,96 Q100,84 128,98 Q108,124 65,120 Q22,124 2,98 Z", "url(#leaf)", "#083c1c", 4)
            + petals
            + circle(65, 88, 9, "url(#yellowBall)", "#8c4a04", 2.6)
        )
    )


def coin(turn=0.0):
    """A mystery: an old coin, turned by so many half turns."""
    width = abs(math.cos(math.pi * turn))
    face = (
        circle(65, 65, 60, "url(#gold)", "#5d2a04", 5)
        + circle(65, 65, 47, "url(#metal)", "#8c4a04", 3)
        + rounded(41, 41, 48, 48, 6, "url(#hole)", "#5d2a04", 4)
        + text(65, 84, 52, "?", "#ffe27a", "#2c0010", 8)
        + "".join(
            f'<g transform="rotate({turned} 65 65)">' + curve("M56,26 Q65,20 74,26 M60,33 H70", "#8c4a04", 4) + "</g>"
            for turned in (0, 90, 180, 270)
        )
        + shine(32, 36, 14, 6, -45)
    )
    if width < 0.12:
        face = rounded(56, 6, 18, 118, 8, "url(#gold)", "#5d2a04", 5)
        width = 1
    return gradients(metal=("#ffe88a", "#f0a21a", "#a85a08"), hole=("#e3141e", "#6b0014")) + symbol(
        f'<g transform="translate(65 0) scale({width:.3f} 1) translate(-65 0)">{face}</g>'
    )


def turning_coin(part):
    """Larger than its cell, with a light that grows."""
    return circle(80, 66, 40 + 26 * part, "url(#glow)", opacity=round(0.3 + 0.7 * part, 2)) + at(
        80, 66, 0.97, coin(4 * part)
    )


# ---- The dragon of the parade. It flies to the right


def flying_dragon(phase=0.0):
    """In a box of 300 × 150. The phase is that of its waves, from 0 to 1."""

    def back(t):
        return 16 + 212 * t, 82 + (8 + 15 * (1 - t)) * math.sin(math.tau * (1.25 * t - phase))

    parts = [(t, *back(t), 5 + 17 * t**0.6) for t in (i / 60 for i in range(61))]
    outline = "".join(circle(round(x, 1), round(y, 1), r + 4, EDGE) for _, x, y, r in parts)
    hide = "".join(circle(round(x, 1), round(y, 1), r, "url(#hide)") for _, x, y, r in parts)
    belly = "".join(
        curve(f"M{x - 2:.1f},{y + r * 0.45:.1f} l5,{r * 0.42:.1f}", "#fffbd8", 4, 0.9)
        for i, (_, x, y, r) in enumerate(parts)
        if i % 3 == 0
    )
    scales = "".join(
        curve(f"M{x - 4:.1f},{y - 5:.1f} q7,5 0,11", "#b04c08", 2.6, 0.7)
        for i, (_, x, y, r) in enumerate(parts)
        if i % 4 == 2
    )
    spikes = "".join(
        shape(
            f"M{x - 9:.1f},{y - r + 3:.1f} L{x - 12:.1f},{y - r - 13:.1f} L{x + 7:.1f},{y - r + 2:.1f} Z",
            "url(#mane)",
            EDGE,
            3,
        )
        for i, (_, x, y, r) in enumerate(parts)
        if i % 5 == 3 and i < 56
    )
    legs = ""
    for t in (0.36, 0.8):
        x, y = back(t)
        swing = 7 * math.sin(math.tau * (phase + t))
        legs += curve(f"M{x:.0f},{y + 12:.0f} q{-8 + swing:.0f},16 {4 + swing:.0f},26", EDGE, 17) + curve(
            f"M{x:.0f},{y + 12:.0f} q{-8 + swing:.0f},16 {4 + swing:.0f},26", "#f5a81a", 10
        )
        legs += "".join(
            shape(f"M{x + swing + k:.0f},{y + 36:.0f} l4,12 l5,-11 Z", "#fffbe0", EDGE, 2) for k in (-5, 2, 9)
        )
    x, y = back(1)
    head = (
        shape("M-6,-34 L-44,-50 L-30,-26 L-58,-22 L-36,-6 L-58,14 L-30,12 L-36,36 L-8,24 Z", "url(#mane)", EDGE, 3.6)
        + shape("M4,22 Q30,34 50,24 Q42,44 14,40 Q-2,34 4,22 Z", "url(#hide)", EDGE, 3.6)
        + shape("M10,18 H48 L44,27 Q26,32 10,24 Z", "#a8102c", EDGE, 2)
        + shape(
            "M-24,-16 Q-8,-36 16,-28 Q30,-26 40,-14 Q58,-18 62,-2 Q62,14 46,18 Q18,26 -8,24 Q-30,14 -24,-16 Z",
            "url(#hide)",
            EDGE,
            4,
        )
        + "".join(shape(f"M{k},16 l4,9 l5,-10 Z", "#fff", EDGE, 1.6) for k in (24, 36, 47))
        + shape("M-4,-28 Q-18,-56 -44,-54 Q-26,-42 -18,-20 Z", "url(#horn)", EDGE, 3.6)
        + curve("M-2,-18 Q12,-30 26,-17", "#e81c2c", 7)
        + ellipse(12, -8, 10, 9, "#fff", EDGE, 3)
        + circle(15, -7, 5.6, "#14803c")
        + circle(16, -7, 3, "#14101c")
        + circle(18, -10, 1.8, "#fff")
        + circle(53, -5, 3, EDGE)
        + curve("M50,8 Q70,22 62,42", EDGE, 6)
        + curve("M50,8 Q70,22 62,42", "#ffe27a", 2.6)
        + curve("M48,12 Q30,40 42,56", EDGE, 6)
        + curve("M48,12 Q30,40 42,56", "#ffe27a", 2.6)
    )
    tail = shape("M24,82 L0,56 L6,78 L-4,92 L10,92 L6,112 Z", "url(#mane)", EDGE, 3.4)
    start = back(0)[1] - 82
    return gradients(hide=GOLD, mane=MANE, horn=("#ffffff", "#e8d8b0")) + symbol(
        f'<g transform="translate(0 {start:.1f})">{tail}</g>'
        + legs
        + spikes
        + outline
        + hide
        + scales
        + belly
        + f'<g transform="translate({x:.1f} {y:.1f})">{head}</g>'
    )


PHASES, TILTS = 6, (-38, -19, 0, 19, 38)
FILM = 42  # frames


def box_of(tilt):
    """At four fifths of its size."""
    a = math.radians(abs(tilt))
    return round(0.8 * (300 * math.cos(a) + 140 * math.sin(a))), round(0.8 * (150 * math.cos(a) + 290 * math.sin(a)))


def tilted(phase, tilt):
    width, height = box_of(tilt)
    return (
        f'<g transform="translate({width / 2} {height / 2}) rotate({tilt}) scale(0.8) translate(-150 -78)">'
        f"{flying_dragon(phase)}</g>"
    )


def way_along(rows, x):
    """How high a line is there in the machine of 800 × 400, and how steep; it runs on straight beyond the reels."""
    place = min(max(x / 160 - 0.5, 0), len(rows) - 1)
    reel = min(int(place), len(rows) - 2)
    part, step = place - reel, (rows[reel + 1] - rows[reel]) * 400 / 3
    return (rows[reel] + 0.5) * 400 / 3 + step * part * part * (3 - 2 * part), (
        math.degrees(math.atan(step * 6 * part * (1 - part) / 160)) if 0 < x < 800 else 0
    )


def film(lines):
    """The dragon runs along each line: few pictures, in many places."""
    frames = {}
    for number, rows in enumerate(lines, 1):
        for frame in range(FILM):
            x = -170 + 1140 * frame / (FILM - 1)
            y, steep = way_along(rows, x)
            tilt = min(TILTS, key=lambda one: abs(one - steep))
            frames[f"{ZONE}/dragon{number}/{number}_{frame:05}.png"] = Placed(
                f"{ZONE}/dragon/{frame % PHASES}_{tilt}.png", (0.8 * x, 0.8 * y), (640, 320)
            )
    return frames


DANCE = 2.4
DRAGON = layout(
    "The dragon dances across the screen.",
    sprite(
        "rays.png",
        (568, 340),
        scale=2.4,
        opacity=0,
        during={
            "Default Timeline": {
                "opacity": [(0, 0), (0.7, 0), (1, 190), (1.6, 190), (2, 0)],
                "rotation": [(0, 0), (DANCE, 60)],
            }
        },
    ),
    sprite(
        f"{ZONE}/dragon.png",
        (-400, 200),
        during={
            "Default Timeline": {
                "position": [
                    (0, -400, 160),
                    (0.45, 200, 420, "sineOut"),
                    (0.9, 568, 330, "sineInOut"),
                    (1.6, 590, 340),
                    (2.2, 1560, 560, "sineIn"),
                ],
                "rotation": [(0, -34), (0.3, -20), (0.6, 16), (0.9, 0), (1.6, 0), (1.9, -24)],
                "scale": [(0, 0.8), (0.9, 1, "sineInOut"), (1.15, 1.5, "backOut 2"), (1.6, 1.5), (1.9, 1.2)],
            }
        },
    ),
    timelines=[timeline("Default Timeline", DANCE)],
)
FADE = layout(
    "The reels are dimmed while the dragon dances.",
    Node(
        "ColorLayer",
        size=(812, 412),
        position=(162, 124),
        color="#1c0008",
        opacity=0,
        during={"Default Timeline": {"opacity": [(0, 0), (0.4, 170), (1.9, 170), (DANCE, 0)]}},
    ),
    timelines=[timeline("Default Timeline", DANCE)],
)
FLASHES = layout(
    "The sky flashes.",
    Node(
        "ColorLayer",
        size=(2000, 1000),
        position=(-432, -180),
        color="#ffe27a",
        opacity=0,
        during={
            "Default Timeline": {
                "opacity": [(0, 0), (0.08, 190), (0.3, 0), (0.4, 150), (0.7, 0), (1, 0), (1.08, 200), (1.6, 0)]
            }
        },
    ),
    timelines=[timeline("Default Timeline", DANCE)],
)


# ---- The street of the parade


def lantern(x, y, size):
    return (
        f'<g transform="translate({x} {y}) scale({size})">'
        + circle(0, 0, 60, "url(#glow)", opacity=0.5)
        + curve("M0,-44 V-26", EDGE, 4)
        + ellipse(0, 0, 32, 26, "url(#paper)", EDGE, 4)
        + curve("M0,-24 V24 M-15,-22 Q-26,0 -15,22 M15,-22 Q26,0 15,22", "#8f0010", 2.6, 0.6)
        + rounded(-13, -31, 26, 8, 3, "url(#gold)", EDGE, 2.6)
        + rounded(-13, 23, 26, 8, 3, "url(#gold)", EDGE, 2.6)
        + curve("M-5,32 V48 M0,32 V52 M5,32 V48", "#ffd24a", 3)
        + "</g>"
    )


def street(game):
    strings = "".join(
        curve(f"M{a},30 Q{(a + b) / 2},{low} {b},30", EDGE, 4)
        for a, b, low in ((-20, 300, 130), (836, 1156, 130), (300, 836, 70))
    )
    lanterns = "".join(
        lantern(*place)
        for place in (
            (60, 104, 0.9),
            (146, 124, 1.1),
            (232, 104, 0.8),
            (904, 104, 0.8),
            (990, 124, 1.1),
            (1076, 104, 0.9),
            (430, 78, 0.6),
            (568, 84, 0.7),
            (706, 78, 0.6),
        )
    )
    return (
        sky("dusk", (250, 230))
        + mountains(450, ("#c86aa8", "#7c2c84", "#481460"), None)
        + hills(440, ("#a83c7c", "#5c1850"), 1.2)
        + at(96, 400, 2.1, pagoda())
        + at(1036, 396, 2.3, pagoda())
        + tree(214, 560, 210, leaves="pink")
        + tree(918, 560, 220, leaves="pink")
        + alone(
            gradients(paving=("#e87a5c", "#8c2434", "#3c0c24"))
            + '<path d="M0,540 Q568,500 1136,540 V640 H0 Z" fill="url(#paving)"/>'
            + curve("M0,540 Q568,500 1136,540", "#ffd24a", 5)
        )
        + gradients(paper=("#ffd07a", "#ff4a2a", "#b00c1c"))
        + strings
        + lanterns
    )


MACHINE = Machine(
    lines=10,
    draws_lines=True,
    behind=[Node("Layout", file=f"{ZONE}_flashes.ccbi", tag=11)],
    front=[Node("Layout", file=f"{ZONE}_fade.ccbi", tag=12), Node("Layout", file=f"{ZONE}_dragon.ccbi", tag=10)],
)
PICTURES = {
    f"{ZONE}/dragon/{phase}_{tilt}.png": (*box_of(tilt), lambda phase=phase, tilt=tilt: tilted(phase / PHASES, tilt))
    for phase in range(PHASES)
    for tilt in TILTS
}
PICTURES |= film(MACHINE.lines) | {
    f"{ZONE}/dragon.png": (660, 330, lambda: f'<g transform="translate(0 6) scale(2.15)">{flying_dragon(0.1)}</g>')
}
PICTURES |= {
    f"{ZONE}/coin/{frame:02}.png": (160, 133, lambda frame=frame: turning_coin(frame / 11)) for frame in range(12)
}
PICTURES |= {f"{ZONE}/Mystery.png": (130, 130, coin), f"{ZONE}/DarudorErudeveMystery.png": f"{ZONE}/Mystery.png"}

GAME = Game(
    "DarudorErudeve",
    "Dragon Parade",
    ("#ffe27a", "#d8202c", "#4a0612"),
    [golden_dragon, pagoda, drum, ingot, envelope],
    wild=animals.red_dragon,
    scatter=lotus,
    scene=street,
    machine=MACHINE,
    pictures=PICTURES,
    files={"dragon.ccbi": DRAGON, "fade.ccbi": FADE, "flashes.ccbi": FLASHES},
    animations={
        "5InRowFormat": {"FramePathFormat": f"{ZONE}/dragon%lld/%lld_%s.png", "FramesCount": FILM},
        "Mystery": {"FramePathFormat": f"{ZONE}/coin/%02d.png", "FramesCount": 12},
    },
    settings={
        "Game": {
            "RoundPreCompletionActions": ["RivivUzEdovedo"],
            "UpdateWinDelayIfMegawinAppeares": 2.0,
            "RivivUzEdovedoFeatures": {
                "5InRowDragonAnimationFPS": 30,
                "MysteryCoinAnimationFPS": 12,
                "MysteryFeatureStartDelay": 0.3,
                "MysteryFeatureAnimationDuration": 3.6,
            },
            "Audio": {
                "sound for scatter icon appeared bouncing": "slots_scatter.wav",
                "sound for low icon win": "slots_win.wav",
                "sound for icon win": f"{ZONE}_%s.wav",
                "FeatureScreenFlashesSound": "SB_electric.wav",
                "DragonDancesAcrossScreenSound": "SB_flying_multiplier_moves.wav",
                "DragonFliesIntoScreenSound": "DB_sparkle_animation.wav",
                "DragonRoarsSound": "firework_bang.wav",
                "DragonFliesIntoViewSound": "SB_enter.wav",
                "TurningMysteryCoinSound": "MoneyFlare.wav",
                "DragonSoundsDelays": {"DB_sparkle_animation.wav": 0.9, "firework_bang.wav": 1.1, "SB_enter.wav": 2.2},
            },
        }
    },
    sounds={f"{ZONE}_Icon{i}.wav": "slots_win.wav" if i > 4 else "slots_scatter.wav" for i in range(1, 10)},
    weights={"WildCard": 2.1},
    server={
        "Features": {
            "MysterySymbols": {
                "Kind": "ChangingCells",
                "Chance": 0.02,
                "Count": [4, 7],
                "Winning": 3,
                "Into": "Drawn",
                "ShowsNew": True,
                "Marks": {"Data": {"PreviousSymbol": "Mystery"}},
                "Data": {"RivivUzEdovedoRewardType": "MysterySymbols"},
            },
            "BoardWin": {},
        }
    },
    rules=(
        (
            "WildCard",
            "Stands for every symbol but the lotus. When a line wins on all five reels, the dragon runs along it.",
        ),
        ("Scatter", "Three lotuses anywhere bring eight free spins, and all wins are doubled."),
        (
            "Mystery",
            "Sometimes the dragon dances and leaves coins on the reels. All of them turn into the same symbol.",
        ),
    ),
)
