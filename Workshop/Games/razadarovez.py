"""Haunted Manor: two reels stand lower than the others. In the bonus game ghosts fly up from their graves."""
import math

from classic_kit import ClassicGame, film, repeated
from draw import at, rounded, shape
from game_files import EVERY_GAME, ByDevice, Machine, option
from layouts import (
    CREAM,
    GOLD,
    MIDDLE,
    TITLE,
    Node,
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
    summary,
    timeline,
    title,
)
from motifs import animals, around, circle, curve, ellipse, people, scenery, spooky, treasures
from sheets import gradients
from signs import rounds_at
from slot_kit import LINE_COLORS, called, machine

ZONE = "razadarovez"
COLORS = "#ffc46a", "#e05a14", "#2c0a3c"
INK = "#180a28"
CELL = 158, 156
LOWER = 60  # so far the outer reels stand below the others


# ---- The graveyard


def manor():
    windows = "".join(
        rounded(x, y, 15, 21, 6, "#ffe27a", INK, 3) for x, y in ((33, 66), (82, 66), (58, 44), (33, 94), (82, 94))
    )
    return gradients(wall=("#9a7cc8", "#54347c", "#241040"), roof=("#5c4a84", "#241440")) + (
        '<circle cx="65" cy="46" r="44" fill="#fff0a8"/>'
        + rounded(22, 56, 86, 66, 3, "url(#wall)", INK, 4.4)
        + rounded(50, 34, 30, 88, 3, "url(#wall)", INK, 4.4)
        + shape("M14,60 L36,34 L52,60 Z M116,60 L94,34 L78,60 Z M42,38 L65,2 L88,38 Z", "url(#roof)", INK, 4.4)
        + windows
        + shape("M55,122 V104 Q65,88 75,104 V122 Z", "#ff9c3c", INK, 3.6)
    )


def haunted(game=None):
    """By a red moon, in free spins."""
    return (
        '<filter id="night" color-interpolation-filters="sRGB" x="0" y="0" width="1" height="1">'
        f'<feColorMatrix type="hueRotate" values="150"/></filter><g filter="url(#night)">{scenery.graveyard()}</g>'
    )


STONES = [(190 + 152 * i, 96) for i in range(6)] + [(266 + 152 * i, 196) for i in range(5)]


def cemetery(game=None):
    """A grave for each ghost."""
    graves = ""
    for x, y in sorted(STONES, key=lambda place: -place[1]):
        graves += (
            ellipse(x, 640 - y + 64, 62, 15, "#0c2420", opacity=0.8)
            + shape(
                (
                    f"M{x - 44},{704 - y} V{622 - y} Q{x - 42},{586 - y} {x},{586 - y} Q{x + 42},{586 - y}"
                    f" {x + 44},{622 - y} V{704 - y} Z"
                ),
                "url(#stone)",
                INK,
                5,
            )
            + curve(f"M{x},{612 - y} V{656 - y} M{x - 14},{626 - y} H{x + 14}", INK, 6, 0.5)
            + curve(f"M{x - 34},{694 - y} V{624 - y}", "#fff", 4, 0.35)
        )
    bats = "".join(at(x, y, size, animals.bat()) for x, y, size in ((250, 150, 0.5), (880, 130, 0.6), (700, 90, 0.35)))
    return (
        gradients(stone=("#b8bcd8", "#7c80a4", "#44486c"))
        + scenery.sky("green night", (568, 150))
        + bats
        + scenery.castle(150, 430, 0.95, ("#6c5c94", "#3c2c64", "#1c1038"), ("#4a3474", "#24144a", "#10082c"))
        + scenery.tree(1010, 470, 330, "bare")
        + scenery.hills(400, ("#3c7c64", "#14403c"), 1.2)
        + scenery.hills(470, ("#2c6c54", "#0c3430", "#061c20"), 3, 12)
        + scenery.at_layout(graves)
    )


# ---- The machine

BOXES = {"phone": (175, 97 - LOWER, 788, 468 + LOWER), "tablet": (62, 26, 897, 596)}
WINDOWS = [(157.6 * reel, LOWER if reel in (0, 4) else 0, 157.6, 468) for reel in range(5)]
HIGHEST = {"phone": 565, "tablet": 622}


def front():
    """With pumpkins below the reels that stand higher, and bats above the others."""
    below = "".join(at(28 + 157.6 * (reel + 0.5), 26 + 468 + 34, 0.42, treasures.pumpkin()) for reel in (1, 2, 3))
    above = "".join(at(28 + 157.6 * (reel + 0.5), 26 + 32, 0.5, animals.bat()) for reel in (0, 4))
    return machine(GAME, 5, (158, 468 + LOWER), WINDOWS) + below + above


def strips(free):
    colors = ("#4a1c3c", "#a83c5c", "#4a1c3c") if free else ("#140a28", "#4a2c6c", "#140a28")
    return gradients(strip=colors) + "".join(
        f'<rect x="{x}" y="{y}" width="{w}" height="{h}" fill="url(#strip)"/>'
        + curve(f"M{x + 12},{y + h / 3} h{w - 24} M{x + 12},{y + 2 * h / 3} h{w - 24}", "#fff", 2, 0.2)
        for x, y, w, h in WINDOWS
    )


def line(rows, color):
    """As the reels stand; 400 × 200 for 788 × 468."""
    points = [
        (40 + 80 * reel, (78 + 156 * row + (LOWER if reel in (0, 4) else 0)) * 200 / 468)
        for reel, row in enumerate(rows)
    ]
    path = "M" + " L".join(f"{x:.1f},{y:.1f}" for x, y in [(0, points[0][1]), *points, (400, points[-1][1])])
    return (
        curve(path, color, 11, 0.35)
        + curve(path, "#1c0a2c", 6, 0.7)
        + curve(path, color, 4)
        + curve(path, "#fff", 1.2, 0.8)
    )


# ---- Over the cells


def slime(part):
    """It runs around a symbol; 228 × 198."""
    drops = "".join(
        shape(
            (
                f"M{x - 9},22"
                f" Q{x - 8},{34 + length * part:.0f} {x},{40 + length * part:.0f}"
                f" Q{x + 8},{34 + length * part:.0f} {x + 9},22 Z"
            ),
            "#7cf03c",
            "none",
            0,
        )
        for x, length in ((52, 30), (84, 14), (116, 38), (148, 18), (178, 27))
    )
    return (
        rounded(36, 22, 156, 154, 16, "none", "#143c08", 15)
        + drops
        + rounded(36, 22, 156, 154, 16, "none", "#7cf03c", 10)
        + rounded(36, 22, 156, 154, 16, "none", "#e4ffb0", 3)
    )


def lands(part):
    """A puff under a symbol that counts; 158 × 156."""
    return "".join(
        circle(x, y, 12 * (1 - part) + 3, "#c8a0ff", opacity=round(0.9 - 0.8 * part, 2))
        for x, y in around(79, 78, 54 + 20 * part, 12)
    ) + circle(79, 78, 70, "none", "#fff", 8 * (1 - part) + 1, round(1 - 0.9 * part, 2))


def suspense(step):
    """Flames of ghosts around a reel; 174 × 515."""
    wisps = "".join(
        shape(
            (
                f"M{x},{y + 17} Q{x - 13},{y + 4} {x + 3 * math.sin(step * 2.1 + y)},{y - 20}"
                f" Q{x + 13},{y + 4} {x},{y + 17} Z"
            ),
            "#8cffd8",
            "#0c5c4c",
            2.4,
        )
        for i, y in enumerate(range(24 + step * 12, 500, 36))
        for x in (13, 161)
    )
    return (
        rounded(12, 12, 150, 491, 12, "none", "#3cf0b8", 15, opacity=0.4)
        + rounded(12, 12, 150, 491, 12, "none", "#d8fff0", 4)
        + wisps
    )


# ---- Above the reels


def sign(device):
    left, _, width, _ = BOXES[device]
    return left + width / 2, HIGHEST[device] + 15


LOGOS, LOGO, AGAIN = 92, 1, 93
HINTS = "Three manors lead to the ghosts!", "Three bats bring free spins!", "Pumpkins stand for other symbols!"
FLOATING = layout(
    "More free spins.",
    node(
        plate((560, 96), (0, 0)),
        label("", 42, (0, 2), GOLD, font=TITLE, stroke=3, tag=101),
        tag=1,
        scale=0,
        during={
            "Float": {
                "scale": [(0, 0), (0.375, 1, "backOut 2"), (1.9, 1), (2.3, 0, "sineIn")],
                "position": [(0, 0, -90), (1.125, 0, 0, "sineInOut"), (2.35, 0, 190, "sineInOut")],
            }
        },
    ),
    size=(0, 0),
    timelines=[timeline("Float", 2.35)],
)


def front_nodes(device):
    x, y = sign(device)
    hints = [
        node(plate((430, 46), (0, 0)), label(words, 18, (0, 1), CREAM), tag=LOGO + 1 + i, visible=False)
        for i, words in enumerate(HINTS)
    ]
    return [
        node(
            node(plate((430, 46), (0, 0)), label("Haunted Manor", 31, (0, 1), GOLD, font=TITLE, stroke=3), tag=LOGO),
            *hints,
            at=(x, y),
            tag=LOGOS,
        ),
        include(f"{ZONE}_floating.ccbi", (x, y - 250), tag=AGAIN),
    ]


def rounds(device):
    """The display of free spins takes the place of the name."""
    return rounds_at(sign(device), (1136, 640) if device == "phone" else (1024, 768))


BACKGROUND = layout(
    "The red moon of free spins.",
    sprite(
        f"{ZONE}_haunted.png",
        (0, 0),
        opacity=0,
        during={
            "ShowScatterBackground": fade(0, 255, 1),
            "HideScatterBackground": fade(255, 0, 1),
        },
    ),
    size=(0, 0),
    timelines=[timeline("ShowScatterBackground", 1), timeline("HideScatterBackground", 1)],
)


def behind(device):
    width, height = (1136, 640) if device == "phone" else (1024, 768)
    return [include(f"{ZONE}_background.ccbi", (width / 2, height / 2), scale=1.35 * height / 640, tag=20)]


# ---- The bonus game


def good_ghost():
    """It has brought something."""
    return treasures.ghost() + at(65, 104, 0.5, treasures.coins())


def bad_ghost():
    return gradients(sheet=("#ff9a7a", "#c8203c", "#4a0420")) + (
        shape(
            (
                "M65,6 Q108,8 108,60 Q110,92 122,116 Q108,126 96,116 Q86,128 74,117 Q64,128 52,117 Q40,128 30,116"
                " Q18,124 8,114 Q22,92 22,60 Q22,8 65,6 Z"
            ),
            "url(#sheet)",
            INK,
            5,
        )
        + shape("M36,38 L60,52 L44,62 Q34,54 36,38 Z M94,38 L70,52 L86,62 Q96,54 94,38 Z", "#ffe84a", INK, 3.6)
        + shape("M38,76 Q65,90 92,76 Q88,104 65,106 Q42,104 38,76 Z", INK, INK, 3)
        + shape("M46,80 L52,92 L58,84 L65,95 L72,84 L78,92 L84,80 Q65,88 46,80 Z", "#fff", "none", 0)
    )


def slot(place):
    """The ghost's button in its grave."""
    return node(
        menu(Node("SpriteMenuItem", normal=f"{ZONE}/ghost1.png", anchor=(0.5, 0.5), position=(0, 0), tag=1), tag=1),
        at=place,
    )


GRAVES = node(*(slot((x, y + 30)) for x, y in STONES), tag=1)
SCORE = node(
    node(
        plate((190, 74), (-230, 0)),
        label("Ghosts' gold", 18, (-230, 21), GOLD),
        label("0", 34, (-230, -9), CREAM, tag=3),
        plate((150, 74), (230, 0)),
        label("Lives", 18, (230, 21), GOLD),
        label("3", 34, (230, -9), CREAM, tag=4),
        plate((230, 74), (0, 0)),
        node(
            *(sprite(f"{ZONE}/skull.png", (x, 0), scale=0.42, opacity=60) for x in (-66, 0, 66)),
            *(sprite(f"{ZONE}/skull.png", (x, 0), scale=0.42) for x in (-66, 0, 66)),
            tag=5,
        ),
        tag=100,
    ),
    at=(568, 498),
    tag=2,
)
WELCOME = page(
    plate((700, 380), MIDDLE),
    title("Catch the ghosts!", (568, 450), size=56),
    label(f"{ZONE}_rules", 26, (568, 340), width=600),
    menu(plate_button("START", (568, 200), tag=1), tag=1),
)
BONUS = layout(
    "Ghosts over their graves. Its pages are the scene, the welcome, the animations, the graves and the summary.",
    scene_page(f"{ZONE}_cemetery.png"),
    WELCOME,
    page(),
    page(GRAVES, SCORE),
    page(*summary(4, 5, 6, 1).children, label("", 24, (568, 318), CREAM, tag=3)),
)
PRIZES = 5, 5, 5, 10, 10, 10, 15, 15, 20, 20, 25, 30, 40, 50
STEPS = [
    {"Decision": "Pick", "Options": [option(1, "Selection", 3, name="Lives3")]},
    {
        "Decision": "Row",
        "Options": [option(10 + i, "Multiplier", prize, 3, name=f"Ghost{prize}") for i, prize in enumerate(PRIZES)]
        + [option(30 + i, "Strike", 0, 2, name="BadGhost") for i in range(6)],
    },
]


# ---- The game

RULES = ("Icon10", "Dracula"), ("Icon9", "Witch"), ("Icon8", "Skeleton"), ("Icon7", "Invisible Man"), ("Icon6", "Ghost")
FILMS = {
    "Icon6": "iconGhost",
    "Icon7": "iconInvisibleMan",
    "Icon8": "iconSkeleton",
    "Icon9": "iconWitch",
    "Icon10": "iconVampire",
    "WildCard": "iconWild",
    "Bonus": "iconBonus",
}
GAME = ClassicGame(
    "RazadArOvez",
    "Haunted Manor",
    COLORS,
    [people.vampire, people.witch, spooky.skeleton, spooky.invisible_man, treasures.ghost],
    zone=ZONE,
    wild=treasures.pumpkin,
    scatter=animals.bat,
    bonus=manor,
    scene=scenery.graveyard,
    icon=treasures.ghost,
    backgrounds={"haunted": haunted, "cemetery": cemetery},
    icon_size=CELL,
    cell=CELL,
    letters=5,
    films={name: (f"{folder}/%04d.png", 1, 60) for name, folder in FILMS.items()}
    | {"Scatter": ("iconFreeSpins/%04d.png", 1, 50)},
    machine=Machine(
        box=BOXES["phone"],
        tablet=BOXES["tablet"],
        draws_lines=True,
        behind=behind,
        front=front_nodes,
        display=rounds,
        windows=WINDOWS,
        scene_scale=1.16,
    ),
    pictures={
        f"{ZONE}/machine.png": (846, 580, front),
        f"{ZONE}/reels.png": (788, 528, lambda: strips(False)),
        f"{ZONE}/reels_free.png": f"{ZONE}/reels.png",
        f"{ZONE}/ghost1.png": (130, 130, treasures.ghost),
        f"{ZONE}/skull.png": (130, 130, spooky.skeleton),
        f"{ZONE}/bonus/stage1/ghost2.png": (130, 130, good_ghost),
        f"{ZONE}/bonus/stage1/ghost3.png": (130, 130, bad_ghost),
    }
    | {
        f"{ZONE}/lines/{number + 1:02}.png": (
            400,
            200,
            lambda rows=rows, color=LINE_COLORS[number % 10]: line(rows, color),
        )
        for number, rows in enumerate(EVERY_GAME["Lines"])
    }
    | repeated(f"{ZONE}/iconHighlight/%04d.png", 1, 15, [(228, 198, lambda i=i: slime(i / 4)) for i in range(5)])
    | repeated(f"{ZONE}/iconStopping/%04d.png", 1, 16, [(*CELL, lambda i=i: lands(i / 7)) for i in range(8)])
    | repeated(f"{ZONE}/goingCrazyReel/%04d.png", 1, 3, [(174, 515, lambda i=i: suspense(i)) for i in range(3)]),
    files={"bonus.ccbi": BONUS, "floating.ccbi": FLOATING, "background.ccbi": BACKGROUND},
    bonus_steps=STEPS,
    settings={
        "Game": {
            "TagPaths": {"BackgroundNode": "20"},
            "InfoPanel": {"InfoPanelScatterInScatterFloating": str(AGAIN)},
            "Timelines": {
                "ShowScatterBackgroundTimeline": "ShowScatterBackground",
                "HideScatterBackgroundTimeline": "HideScatterBackground",
            },
            "SlotMachine": {
                "DelayAfterSpinStartBeforeStopRoundAnimationMinimal": 0.903,
                "ReelStoppingGapInNonStoppingMode_NormalFirstReel": 0,
                "ReelStoppingGapInNonStoppingMode_NormalOtherReel": 0.55,
                "LogoHintContainer": {
                    "LiesOnForeground": True,
                    "LogoHintsPanelTagPath": str(LOGOS),
                    "LogoContainerTag": LOGO,
                    "UseCascadeOpacity": True,
                    "RoundsBeforeFirstHint": 2,
                    "RoundsHintStays": 2,
                    "RoundsBetweenHints": 3,
                    "RoundsBetweenCycles": 5,
                    "CrossfadeDuration": 0.4,
                },
            },
            "Audio": {
                "sound for icon win": f"{ZONE}_win_%s.wav",
                "sound for wild card win": f"{ZONE}_win_wild.wav",
                "sound for open autoplay panel": "button_click.wav",
                "sound for close autoplay panel": "button_click.wav",
            },
        },
        "Bonus": {
            "TagPaths": {"CongratsPopup": {"WinValueAnimationDuration": 1.8}},
            "Constants": {"shouldPlayCounterSoundInCongratsPopup": True},
        },
    },
    texts={
        f"{ZONE}_rules": "Touch the ghosts as they rise! Good ones bring gold. Three evil ones end the hunt.",
        f"{ZONE}_scatterInScatterFloatingFormat": "%d more free spins!",
        f"{ZONE}_control_bar_play": "PLAY",
        f"{ZONE}_control_bar_stop": "STOP",
        "RazadArOvez_Bonus_FlyingMultiplier": "%lld",
        f"{ZONE}_bonus_congrats_you_win": "Good ghosts caught: %d",
        f"{ZONE}_bonus_congrats_calcDesc_scatterBonusMult": "Bet per line x ghosts x both multipliers",
        f"{ZONE}_bonus_congrats_calcDesc_scatterMult": "Bet per line x ghosts x free spins' multiplier",
        f"{ZONE}_bonus_congrats_calcDesc_bonusMult": "Bet per line x ghosts x bonus multiplier",
        f"{ZONE}_bonus_congrats_calcDesc_regular": "Bet per line x ghosts",
    },
    sounds={f"{ZONE}_win_{rule.replace(' ', '_')}.wav": "DB_winning_line.wav" for _, rule in RULES}
    | {f"{ZONE}_win_Icon{i}.wav": "slots_win.wav" for i in range(1, 6)}
    | {
        f"{ZONE}_win_wild.wav": "QZ_congrats.wav",
        f"{ZONE}_music_Bonus_Music.mp3": "Music/bonus_game.ogg",
        f"{ZONE}_sfx_Bonus_Welcome.wav": "Gift_Free_Rounds.wav",
        f"{ZONE}_sfx_Ghost_Good_Pick.wav": "slots_win.wav",
        f"{ZONE}_sfx_Ghost_Bad_Pick.wav": "firework_bang.wav",
        f"{ZONE}_sfx_Summary_Window_new.wav": "Gift_Level_Up.wav",
        "megawinCounter.mp3": "coins.wav",
    },
    weights={"WildCard": 5},
    server={"Symbols": called(RULES)},
    place=((175, 97, 788, 468), (62, 90, 897, 532)),
    plays={"all": {"speed": 25}} | dict.fromkeys(("Bonus", "Scatter"), {"repeats": False}),
    landed=film(f"{ZONE}/iconStopping/%04d.png", speed=30, repeats=False),
    look={
        "Margins": {"Below": ByDevice(88, 92), "Above": 52},
        "Scatter": {"Seconds": 2},
        "Anticipation": {
            "Foreground": film(f"{ZONE}/goingCrazyReel/%04d.png", speed=9),
            "ForegroundScale": (1.1, 1.1),
            "ShowsOnFollowingReels": True,
        },
        "Lines": {
            "PictureFormat": f"{ZONE}/lines/%02d.png",
            "Seconds": 2,
            "HideSymbolsBelow": True,
            "BonusLineShows": True,
        },
        "Foreground": {"Film": film(f"{ZONE}/iconHighlight/%04d.png", speed=25, repeats=False), "Size": (227.5, 198.5)},
        "WinValue": {
            "FontName": "FearlessVampireKiller.ttf",
            "FontSize": 34,
            "Color": "FFFB00",
            "StrokeColor": "000000",
            "StrokeSize": 1.5,
        },
        "WinPopups": {"Mega": 15, "Fade": 0},
    },
    rules=(
        ("WildCard", "Stands for every symbol but those on their signs."),
        ("Scatter", "Three of them anywhere bring eight free spins under a red moon, and all wins are doubled."),
        ("Bonus", "Three of them anywhere lead to the graveyard: catch the good ghosts!"),
    ),
)
