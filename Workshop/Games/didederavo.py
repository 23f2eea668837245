"""Samurai Hearts: samurai in love."""
import math

from classic_kit import ClassicGame, film, repeated, rope, spread
from draw import at, rounded, shape, symbol
from game_files import ByDevice, option
from layouts import (
    CREAM,
    GOLD,
    Node,
    include,
    label,
    layout,
    menu,
    node,
    page,
    plate,
    scene_page,
    sprite,
    summary,
    timeline,
    welcome,
)
from motifs import animals, both, circle, curve, east, figures, people, scaled, scenery, treasures
from sheets import alone, gradients
from signs import NamedMachine
from slot_kit import LETTERS, called, letter, medal

ZONE = "didederavo"
COLORS = "#ffb0a0", "#b01c3c", "#2c0418"
INK = "#24040c"


# ---- Symbols


def helmet():
    neck = shape("M30,66 Q10,88 8,112 Q24,118 40,110 Q36,90 42,74 Z", "url(#lacquer)", INK, 4.4) + curve(
        "M20,88 L38,92 M14,102 L38,104", "#ffd84a", 4
    )
    return gradients(lacquer=("#ff8a7a", "#c0182c", "#5c0410"), steel=("#d0d4e8", "#6c7090", "#2c3048")) + symbol(
        both(neck)
        + shape("M24,76 Q22,26 65,22 Q108,26 106,76 Q65,60 24,76 Z", "url(#lacquer)", INK, 4.6)
        + "".join(curve(f"M65,24 Q{x},36 {x2},68", "#5c0410", 3, 0.7) for x, x2 in ((50, 44), (80, 86)))
        + shape("M16,80 Q65,54 114,80 L104,94 Q65,76 26,94 Z", "url(#gold)", INK, 4.4)
        + shape("M65,62 Q34,52 26,6 Q44,34 65,36 Q86,34 104,6 Q96,52 65,62 Z", "url(#gold)", INK, 4.4)
        + circle(65, 52, 9, "url(#red)", INK, 3)
        + shape("M42,92 Q65,84 88,92 L82,120 Q65,128 48,120 Z", "url(#steel)", INK, 4.4)
        + curve("M52,106 Q65,114 78,106", "#fff", 4, 0.7)
    )


def blade(x=65, y=65, turn=45, length=1.0):
    """A katana; its point is above, before it is turned."""
    return (
        f'<g transform="translate({x} {y}) rotate({turn}) scale({length})">'
        + shape("M-5,30 Q-9,-24 6,-78 Q10,-60 6,30 Z", "url(#edge)", INK, 3.6)
        + curve("M3,-58 Q-2,-12 1,26", "#fff", 2.6, 0.9)
        + rounded(-15, 28, 30, 8, 4, "url(#gold)", INK, 3)
        + rounded(-6, 36, 12, 30, 4, "#2c1c4c", INK, 3)
        + curve("M-5,42 L5,50 M-5,52 L5,60", "#ffd84a", 3)
        + "</g>"
    )


EDGE = gradients(edge=("#ffffff", "#c8d8f0", "#6c88b8"))


def swords():
    return EDGE + symbol(blade(turn=45) + blade(turn=-45))


class Samurai(ClassicGame):
    def symbols(self):
        return super().symbols() | {"Split": lambda: medal(self, swords, "", "SPLIT")}


def cut(draw):
    """The halves slide apart."""
    halves = ("M0,0 H130 L0,130 Z", -5, -4), ("M130,0 V130 H0 Z", 5, 4)
    return (
        lambda: "".join(
            f'<clipPath id="half{i}"><path d="{path}"/></clipPath><g transform="translate({x} {y})">'
            f'<g clip-path="url(#half{i})">{draw()}</g></g>'
            for i, (path, x, y) in enumerate(halves)
        )
        + curve("M8,122 L122,8", "#ff3c2c", 7)
        + curve("M8,122 L122,8", "#ffffff", 3)
    )


# ---- Around winning cells


def slash(part, size=165, height=165):
    """A sword goes through."""
    go = min(1, part * 2)
    x, y = size * (1.05 - 1.0 * go), height * (0 + 1.0 * go)
    trail = (
        f'<path d="M{size},0 L{x:.0f},{y:.0f}" stroke="#fff" stroke-width="{9 * (1 - part):.1f}" stroke-linecap="round"'
        f' opacity="{1 - part:.2f}"/>'
    )
    return (
        EDGE
        + trail
        + (f'<g opacity="{min(1, 2.2 - 2.2 * part):.2f}">' + blade(x, y, 225, 0.8) + "</g>" if part < 1 else "")
    )


def blossoms(part):
    """Around a reel that may bring more; 98 × 255."""
    petals = "".join(
        f'<g transform="translate({x} {(y + 22 * part) % 255:.0f}) rotate({y + 90 * part:.0f})">'
        + shape("M0,-7 Q7,-3 4,6 Q0,9 -4,6 Q-7,-3 0,-7 Z", "#ffb8d4", "#c02c6c", 1.6)
        + "</g>"
        for i, y in enumerate(range(8, 255, 22))
        for x in ((9, 89) if i % 2 else (13, 85))
    )
    return (
        '<filter id="hope"><feGaussianBlur stdDeviation="4"/></filter>'
        + '<rect x="12" y="12" width="74" height="231" rx="8" fill="none" stroke="#ff5a7a" stroke-width="10"'
        f' filter="url(#hope)" opacity="{0.5 + 0.5 * math.sin(math.pi * part):.2f}"/>'
        + rounded(11, 11, 76, 233, 8, "none", "url(#gold)", 3)
        + petals
    )


def warrior(row, part):
    """He grows from his row, the lowest one first, over the reel; 78 × 230."""
    middle = 230 * (1 - (row + 0.5) / 3)
    y, size = middle + (115 - middle) * part, 0.5 + 0.42 * part
    top, bottom = max(0, y - 38 - 77 * part), min(230, y + 38 + 77 * part)
    sun = circle(39, y, 26 + 14 * part, "#fff0d8") + circle(39, y, 22 + 12 * part, "#e0283c")
    frame = f'y="{top:.0f}" width="78" height="{bottom - top:.0f}" rx="8"'
    return (
        gradients(banner=("#ff9a7a", "#b01c3c", "#4c0420"))
        + f'<clipPath id="sheetOfReel"><rect {frame}/></clipPath><rect {frame} fill="url(#banner)"/>'
        '<g clip-path="url(#sheetOfReel)">'
        + sun
        + "".join(
            shape("M0,-5 Q5,-2 3,4 Q0,6 -3,4 Q-5,-2 0,-5 Z", "#ffd0e0", "#c02c6c", 1).replace(
                "<path", f'<path transform="translate({8 + i * 29 % 64} {i * 53 % 230}) rotate({i * 40})"'
            )
            for i in range(12)
        )
        + at(39, y, size * 0.62, people.samurai())
        + "</g>"
        + f'<rect x="2" y="{top + 2:.0f}" width="74" height="{bottom - top - 4:.0f}" rx="7" fill="none"'
        ' stroke="url(#gold)" stroke-width="3"/>'
    )


def wild_films():
    films = {}
    for row in range(3):
        drawings = [(78, 230, lambda row=row, part=part: warrior(row, part / 5)) for part in range(6)]
        films |= spread(f"{ZONE}/iconWild/{row}/%02d.png", 1, [min(5, frame // 4) for frame in range(81)], drawings)
    return films | {f"{ZONE}/iconWild/0/81.png": f"{ZONE}/iconWild/0/21.png"}


# ---- The garden


def garden(game=None):
    trees = "".join(
        scenery.tree(x, y, size, "round", "pink")
        for x, y, size in ((70, 470, 270), (1066, 470, 270), (190, 430, 150), (950, 430, 150))
    )
    return (
        scenery.sky("sunset", (568, 200))
        + scenery.mountains(390, ("#e8a0c0", "#a04c84", "#5c1c54"))
        + scenery.hills(400, ("#8c6cb0", "#4c2c74"))
        + east.pagoda(150, 440, 0.8, True)
        + east.pagoda(990, 440, 0.8, True)
        + scenery.hills(440, ("#a8d87c", "#4c9c50"), 2)
        + trees
    )


def stage(game=None):
    lanterns = "".join(at(x, 130, 0.8, east.lantern()) for x in (120, 330, 806, 1016))
    return (
        garden()
        + gradients(wood=("#f0b878", "#b0682c", "#5c2c10"))
        + '<path d="M0,292 H1136 V640 H0 Z" fill="url(#wood)"/>'
        + "".join(curve(f"M0,{y} H1136", INK, 3, 0.3) for y in (330, 380, 440, 510, 585))
        + curve("M0,292 H1136", INK, 7)
        + lanterns
    )


# ---- Above the reels

BOXES = {"phone": (178, 110, 780, 459), "tablet": (120, 164, 780, 468)}


# ---- The bonus game: couples on a stage

HAT = "Hat Timeline"


LOVER = 168, 280


def geisha():
    """With a fan."""
    fan = f'<g transform="rotate(14) translate(-33 -58) scale(0.5)">{alone(east.fan())}</g>'
    return people.geisha(lambda **look: figures.standing(("down", (26, 122, "fist")), ("", fan), **look))


def samurai():
    """With his sword before him."""
    sword = (
        curve("M0,16 L2,-14", INK, 11)
        + curve("M0,14 L2,-12", "#d8283c", 6)
        + curve("M-8,-16 H12", "#5d2a04", 9)
        + curve("M-8,-16 H12", "#ffd84a", 4.4)
        + curve("M-2,-20 Q-4,-66 8,-104", INK, 11)
        + curve("M-2,-20 Q-4,-66 8,-102", "#e4ecfc", 5.6)
    )
    return people.samurai(lambda **look: figures.standing(("hip", (30, 96, "fist")), ("", sword), **look))


def hat():
    """Of straw, over the face, in a lover's size."""
    return gradients(straw=("#fff0b0", "#e8b44c", "#94601c")) + symbol(
        '<g transform="translate(18 16) scale(0.88)">'
        + shape("M75,18 Q104,44 144,92 Q110,112 75,112 Q40,112 6,92 Q46,44 75,18 Z", "url(#straw)", INK, 5)
        + "".join(
            curve(f"M75,20 Q{75 + x * 0.4:.0f},60 {75 + x},{104 - abs(x) * 0.12:.0f}", "#94601c", 3, 0.6)
            for x in (-50, -25, 0, 25, 50)
        )
        + curve("M30,84 Q75,102 120,84", "#94601c", 3, 0.6)
        + "</g>"
    )


def hidden(name):
    lifted = {
        HAT: {
            "position": [(0, 0, 0), (0.4, 26, 80, "out 2")],
            "rotation": [(0, 0), (0.4, 40)],
            "visible": [(0, True), (0.4, False)],
        }
    }
    return layout(
        f"A {name}, who lifts the hat.",
        sprite(f"{ZONE}/{name}.png", (0, 0), scale=0.76),
        menu(
            Node("SpriteMenuItem", normal=f"{ZONE}/hat.png", anchor=(0.5, 0.5), position=(0, 0), scale=0.76, tag=1),
            tag=1,
            during=lifted,
        ),
        node(
            plate((94, 44), (0, 0)),
            label("", 26, (0, 0), CREAM, stroke=3, tag=2),
            at=(0, -66),
            scale=0,
            tag=2,
            during={HAT: {"scale": [(0, 0), (0.25, 0), (0.6, 1, "backOut 2")]}},
        ),
        size=(0, 0),
        timelines=[timeline(HAT, 0.6)],
    )


KISS = layout(
    "The couple.",
    node(
        sprite("rays.png", (0, 0), scale=1.5, during={HAT: {"rotation": [(0, 0), (6, 70)]}}),
        sprite("glow.png", (0, 0), scale=5),
        sprite(f"{ZONE}/geisha.png", (-62, 0), rotation=5, scale=1.15),
        sprite(f"{ZONE}/samurai.png", (62, 0), rotation=-5, scale=1.15),
        sprite(f"{ZONE}/heart.png", (0, 166), during={HAT: {"scale": [(1.7, 0), (2.1, 1.3, "backOut 3"), (2.6, 1)]}}),
        scale=0,
        during={HAT: {"scale": [(0, 0), (1.4, 0), (1.9, 1, "backOut 2")]}},
    ),
    node(
        plate((220, 66), (0, 0)),
        label("", 42, (0, 0), GOLD, stroke=4, tag=2),
        at=(0, -170),
        scale=0,
        tag=2,
        during={HAT: {"scale": [(0, 0), (2.2, 0), (2.7, 1, "backOut 2")]}},
    ),
    size=(0, 0),
    timelines=[timeline(HAT, 6)],
)
PLACES = [318 + 125 * place for place in range(5)]
STAGE = page(
    node(plate((560, 46), (0, 0)), node(label("", 23, (0, 0), CREAM, tag=1), tag=31), at=(568, 535), tag=300),
    node(
        node(*(node(include(f"{ZONE}_geisha.ccbi", (0, 0), tag=1), at=(x, 408)) for x in PLACES), tag=1),
        node(*(node(include(f"{ZONE}_samurai.ccbi", (0, 0), tag=1), at=(x, 190)) for x in PLACES), tag=2),
        node(include(f"{ZONE}_kiss.ccbi", (0, 0), tag=1), at=(568, 300), tag=3),
        tag=400,
    ),
)
BONUS = layout(
    "Couples on a stage. Its pages are the stage, the welcome, the couples and the summary.",
    scene_page(f"{ZONE}_stage.png"),
    welcome(1),
    STAGE,
    summary(4, 6, 7, 1),
)
PRIZES = 20, 30, 40, 50, 75, 100, 150, 250
STEPS = [
    {
        "Decision": "Result",
        "Options": [
            option(place + 1, "Multiplier", prize, 9 - place, name=f"DidedeRavoBonus{prize}")
            for place, prize in enumerate(PRIZES)
        ],
    }
]


# ---- The game

RULES = ("Icon8", "Dragon"), ("Icon7", "Tiger"), ("Icon6", "Wolf"), ("Icon5", "Helmet ")
OWN = animals.red_dragon, animals.tiger, animals.wolf, helmet
GAME = Samurai(
    "DidedeRavo",
    "Samurai Hearts",
    COLORS,
    list(OWN),
    zone=ZONE,
    wild=people.samurai,
    scatter=east.lantern,
    bonus=east.fan,
    scene=garden,
    backgrounds={"stage": stage},
    icon_size=(153, 153),
    cell=(153, 153),
    lines="lines/%02d.png",
    films={
        "Icon6": ("icon6/%02d.png", 1, 60),
        "Icon7": ("icon7/%02d.png", 1, 21),
        "Icon8": ("icon8/%02d.png", 1, 96),
        "Split": ("iconSplit/%02d.png", 1, 44),
        "Bonus": ("iconBonus/%04d.png", 1, 32),
        "Scatter": ("iconFreeSpins/%02d.png", 1, 78),
    },
    machine=NamedMachine("Samurai Hearts", box=BOXES["phone"], tablet=BOXES["tablet"], draws_lines=True),
    pictures=repeated(
        f"{ZONE}/chain/glow/%04d.png",
        1,
        30,
        [
            (
                175,
                175,
                lambda i=i: "".join(
                    circle(87, 87, 74 + (0, 2, 4, 2)[i], "none", "#ffd84a", width, opacity)
                    for width, opacity in ((18, 0.3), (11, 0.6))
                ),
            )
            for i in range(4)
        ],
    )
    | repeated(
        f"{ZONE}/chain/normal/%02d.png", 1, 30, [(165, 165, lambda i=i: rope(i / 6, "#f0a82c")) for i in range(6)]
    )
    | repeated(
        f"{ZONE}/chain/split/%02d.png", 1, 30, [(165, 165, lambda i=i: rope(i / 6, "#e8283c")) for i in range(6)]
    )
    | repeated(
        f"{ZONE}/chain/splitBig/%02d.png",
        1,
        28,
        [(83, 232, lambda i=i: rope(i / 4, "#e8283c", 83, 232, 7)) for i in range(4)],
    )
    | repeated(f"{ZONE}/sword/%02d.png", 1, 30, [(165, 165, lambda i=i: slash(i / 9)) for i in range(10)])
    | repeated(f"{ZONE}/swordWild/%02d.png", 1, 35, [(165, 460, lambda i=i: slash(i / 7, 165, 460)) for i in range(8)])
    | repeated(f"{ZONE}/goingCrazy/%02d.png", 1, 9, [(98, 255, lambda i=i: blossoms(i / 3)) for i in range(3)])
    | wild_films()
    | {
        "split/DidedeRavoSplitWildCard.png": (
            78,
            230,
            lambda: curve("M6,224 L72,6", "#ff3c2c", 8) + curve("M6,224 L72,6", "#fff", 3),
        ),
        f"{ZONE}/geisha.png": (*LOVER, lambda: scaled(0.7, geisha())),
        f"{ZONE}/samurai.png": (*LOVER, lambda: scaled(0.7, samurai())),
        f"{ZONE}/hat.png": (*LOVER, hat),
        f"{ZONE}/heart.png": (80, 80, lambda: f'<g transform="scale({80 / 130})">' + treasures.heart() + "</g>"),
    }
    | {f"split/DidedeRavoSplitIcon{8 - place}.png": (130, 130, cut(draw)) for place, draw in enumerate(OWN)}
    | {
        f"split/DidedeRavoSplitIcon{place + 1}.png": (
            130,
            130,
            cut(lambda sign=sign, stops=stops: letter(sign, *stops)),
        )
        for place, (sign, stops) in enumerate(LETTERS[-4:])
    },
    files={
        "again.ccbi": NamedMachine.AGAIN_LAYOUT,
        "geisha.ccbi": hidden("geisha"),
        "samurai.ccbi": hidden("samurai"),
        "kiss.ccbi": KISS,
        "bonus.ccbi": BONUS,
    },
    settings={
        "Game": {
            "Announcement": {
                "ScatterInScatter": {
                    "RescatterCCB": str(NamedMachine.AGAIN),
                    "RescatterLabel": "1,1",
                    "RescatterLabelLocalizationKey": f"{ZONE}_rescatter",
                    "SoundEffectName": "Gift_Free_Rounds.wav",
                }
            },
            "Popup": {"MegaWin": {"CounterSoundFileName": "coins.wav"}},
            "Audio": {
                "SplitInScatterSoundDuration": 0.5,
                "sound for Split": "SB_startspin.wav",
                "sound for SplitCut": "DB_reel_stop.wav",
                "sound for low icon win": "slots_win.wav",
                "sound for wild card win": "QZ_congrats.wav",
            }
            | {f"sound for payrule {rule}": "DB_winning_line.wav" for _, rule in RULES},
        },
        "Bonus": {"CongratsPopupWinCountingDuration": 2},
    },
    sounds={
        f"{ZONE}_music_BonusSnd1.mp3": "Music/bonus_game.ogg",
        f"{ZONE}_sfx_BonusWelcomeSnd.wav": "Gift_Free_Rounds.wav",
        f"{ZONE}_sfx_BonusSelectIconSnd.wav": "button_click.wav",
        f"{ZONE}_sfx_BonusSummarySnd.wav": "Gift_Level_Up.wav",
    },
    texts={
        f"{ZONE}_rescatter": "%d more free spins!",
        "pick_bonus_title": "Who loves whom?",
        "pick_bonus_rules": (
            "Lift the hats of geishas and samurai in turn. The first couple with the same number kisses, and wins it"
            " for you."
        ),
        f"{ZONE}_bonus_game_info_start": "Lift any hat!",
        f"{ZONE}_bonus_game_info_samurai": "Now a samurai!",
        f"{ZONE}_bonus_game_info_geisha": "Now a geisha!",
        f"{ZONE}_bonus_game_info_final": "A couple in love!",
        "DidedeRavo_Bonus_CalcDesc_ScatterBonusMult": "Bet per line x couple x both multipliers",
        "DidedeRavo_Bonus_CalcDesc_ScatterMult": "Bet per line x couple x free spins' multiplier",
        "DidedeRavo_Bonus_CalcDesc_BonusMult": "Bet per line x couple x bonus multiplier",
        "DidedeRavo_Bonus_Summary_CalcDescRegular": "Bet per line x couple",
    },
    bonus_steps=STEPS,
    weights={"WildCard": 0.4, "Split": 0.8, "Scatter": 2},
    server={
        "Symbols": called(RULES) | {"Split": {"Weight": 1.5, "Needed": 1}},
        "Features": {
            "ExpandingWilds": {
                "WildMarks": {"ToDelete": True, "Data": {"TurnToWild": True}},
                "Marks": {"Data": {"TurnToWild": True}},
            },
            "SplitSymbols": {"Symbol": "Split", "StaysOn": 4},
        },
    },
    symbol_size=ByDevice((153, 153), (156, 156)),
    plays={"all": {"speed": 23}},
    order=[*(f"Icon{i}" for i in range(1, 9)), "Bonus", "Scatter", "WildCard", "Split"],
    high_rules=[rule for _, rule in RULES],
    look={
        "Title": NamedMachine.NAME,
        "Margins": {"Below": 28, "Above": 44},
        "Bonus": {"Seconds": 2},
        "Scatter": {"Seconds": 2},
        "FramesShowWithScatter": True,
        "Anticipation": {
            "StoppingGap": 2,
            "Foreground": film(f"{ZONE}/goingCrazy/%02d.png", speed=15),
            "ForegroundScale": (1.25, 1.11),
        },
        "Lines": {"Seconds": 1.5, "HideSymbolsBelow": True},
        "Foreground": {"Film": film(f"{ZONE}/chain/normal/%02d.png", speed=30, size=(165, 165))},
        "WinValue": {
            "FontName": "Lightmorning.ttf",
            "FontSize": 32,
            "Color": "FFCC00",
            "StrokeColor": "050505",
            "StrokeSize": 1.3,
        },
        "WinPopups": {"AreQuiet": True, "Mega": 2913},
    },
    rules=(
        ("WildCard", "Stands for every symbol but those on their signs. In a win it fills its reel."),
        ("Split", "Swords cut the last symbol of each winning line in two: it counts twice. In free spins they stay."),
        ("Scatter", "Three lanterns anywhere bring eight free spins, and all wins are doubled."),
        ("Bonus", "Three fans lead to a stage with lovers in hiding."),
    ),
)
