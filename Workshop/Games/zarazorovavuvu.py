"""Swing Town: gangsters, a blonde and the law."""
from classic_kit import ClassicGame, film, repeated, swell, there_and_back
from draw import at, rounded, shape, star, symbol, text
from draw_zavevir import win_frame
from game_files import ByDevice, Machine, option
from layouts import (
    CREAM,
    MIDDLE,
    button,
    include,
    label,
    layout,
    menu,
    node,
    page,
    plate,
    sprite,
    summary,
    timeline,
    welcome,
)
from motifs import circle, curve, people, scenery, shine, travel, treasures
from sheets import gradients
from slot_kit import called, white
from sticky_reels import glow

ZONE = "zarazorovavuvu"
INK = "#0a0c20"
COLORS = "#ffe9a0", "#3c5cb8", "#0c1438"
PHONE, TABLET = (155, 110, 830, 459), (97, 136, 830, 459)


# ---- Who is in town


def boss():
    cigar = (
        curve("M78,93 L104,101", "#3c1406", 8)
        + curve("M78,93 L102,100", "#a8602c", 4.6)
        + circle(105, 101, 4.4, "#ff7a2c", "#5c1404", 2)
    )
    return people.person(
        lady=False,
        hair="slick",
        color="black",
        eyes="#3c2c1c",
        face="round",
        wears="suit",
        cloth=("#8c94b4", "#3c4264", "#141830"),
        edge=INK,
        hat="fedora",
        felt=("#8c94b4", "#3c4264", "#141830"),
        band=("#ff6a5a", "#a80c1c"),
        moustache="long",
        brows="stern",
        mouth="smirk",
        before=cigar,
    )


def young_gangster():
    return people.person(
        lady=False,
        hair="quiff",
        color="brown",
        eyes="#3c8c4a",
        wears="suit",
        cloth=("#d88c9c", "#94283c", "#4c0c1c"),
        edge="#2c0410",
        hat="fedora",
        felt=("#d88c9c", "#94283c", "#4c0c1c"),
        band=("#fff6d0", "#d8a84a"),
        mouth="grin",
        brows=("kind", "raised"),
        turn=0.6,
        tilt=-5,
    )


def blonde():
    return people.person(
        hair="bob",
        color="golden",
        eyes="#2c8ce0",
        wears="gown",
        cloth=("#ffb0c8", "#e0285c", "#7c0428"),
        edge="#4c0018",
        hat="bow",
        felt=("#ffb0c8", "#e0285c", "#7c0428"),
        necklace="redBall",
        earrings="gold",
        lids="soft",
        turn=-0.6,
        tilt=5,
    )


def bald_gangster():
    return people.person(
        lady=False,
        hair="bald",
        color="black",
        eyes="#5c6a7c",
        face="strong",
        wears="suit",
        cloth=("#b4a48c", "#6c5c44", "#342a1c"),
        edge="#1c1408",
        brows="stern",
        mouth="calm",
        patch=True,
        beard="goatee",
    )


def cop():
    return people.person(
        lady=False,
        hair="short",
        color="red",
        eyes="#2c6cb0",
        face="round",
        wears="suit",
        cloth=("#7c9cf0", "#2848a8", "#0c1c5c"),
        edge="#060c30",
        hat="captain",
        felt=("#7c9cf0", "#2848a8", "#0c1c5c"),
        moustache="long",
        brows="stern",
        before=shape(star(100, 113, 11, 5), "url(#gold)", "#6b3300", 2.6),
    )


def car():
    return travel.car(("#8c94b4", "#2c3250", "#0c0f20"), "#04050e")


def suitcase(state="closed"):
    """130 × 130."""
    leather = gradients(hide=("#e8a468", "#a8602c", "#5c2c10"))
    handle = curve("M46,42 V28 Q65,16 84,28 V42", "#2c1204", 12) + curve("M46,42 V28 Q65,16 84,28 V42", "#c88448", 5)
    straps = "".join(
        rounded(x, 40, 13, 74, 2, "#6c3414", "#2c1204", 3) + rounded(x - 2, 66, 17, 13, 3, "url(#gold)", "#5d2a04", 3)
        for x in (26, 91)
    )
    if state != "open":
        return leather + symbol(
            handle
            + rounded(8, 40, 114, 74, 10, "url(#hide)", "#2c1204", 5)
            + straps
            + rounded(54, 58, 22, 18, 4, "url(#gold)", "#5d2a04", 3)
            + shine(48, 48, 16, 4, 0)
        )
    notes = "".join(
        rounded(x, 46, 30, 24, 3, "#5cb86c", "#0c4c20", 3) + circle(x + 15, 58, 6, "#d8ffd0", "#0c4c20", 2)
        for x in (17, 50, 83)
    )
    return leather + symbol(
        shape("M12,64 L22,14 H108 L118,64 Z", "url(#hide)", "#2c1204", 5)
        + shape("M20,58 L28,21 H102 L110,58 Z", "#8c2434", "#2c0410", 3)
        + notes
        + rounded(8, 64, 114, 52, 9, "url(#hide)", "#2c1204", 5)
        + rounded(54, 74, 22, 16, 4, "url(#gold)", "#5d2a04", 3)
    )


class MobGame(ClassicGame):
    """Its best symbol has the number 4, and the others count on from there."""

    def symbols(self):
        return {
            f"Icon-{14 - int(name[4:])}" if name.startswith("Icon") else name: draw
            for name, draw in super().symbols().items()
        }


# ---- The town


def street(game=None):
    return (
        scenery.city()
        + "".join(scenery.lamp(x, 560, 250) for x in (40, 1096))
        + "".join(at(x, y, size, car()) for x, y, size in ((128, 520, 0.8), (1006, 524, 0.8)))
    )


def hideout():
    """A cellar with shelves of barrels."""
    wall = "".join(
        rounded(
            x - (y // 44 % 2) * 40,
            y,
            78,
            42,
            4,
            ("#5c3444", "#54303f", "#643a4a")[(x // 80 + y // 44) % 3],
            "#2c1420",
            2,
        )
        for y in range(0, 470, 44)
        for x in range(0, 1200, 80)
    )
    return (
        wall
        + "".join(at(x, y, 0.8, treasures.barrel()) for x, y in ((60, 420), (60, 316), (1076, 420), (1076, 316)))
        + scenery.boards(470)
        + scenery.spotlight(568, -20, (568, 560), "#ffe9a0", 520)
    )


# ---- Films

SMALL = 0.75


def frames(form, count, draw):
    width, height = 166 * SMALL, 153 * SMALL
    return there_and_back(
        f"{ZONE}/animation/{form}",
        1,
        count,
        [
            (
                round(width),
                round(height),
                lambda part=part: swell(draw(), width, height, (width, height), 1.1 * SMALL, part / 5),
            )
            for part in range(6)
        ],
    )


def on_sign(name):
    return lambda: GAME.symbols()[name]()


def halo(draw, part):
    """Light over a symbol that has landed."""
    return (
        f'<g opacity="{1 - abs(2 * part - 0.6):.2f}">'
        + white(lambda: at(83, 76, 1.1 * (1 + 0.1 * part), draw()))
        + "</g>"
    )


def cell_frame(turn):
    """A cell takes the middle of 262 × 250; drawn at half that size."""
    return f'<g transform="translate(21 22) scale(0.55 0.61)">{win_frame(turn)}</g>'


LOGO, HINTS, SIGNS = 1, (301, 302), {"phone": ((1064, 480), 1), "tablet": ((512, 664), 0.84)}
TOLD = {301: ("Scatter", "and the gang is wild"), 302: ("Bonus", "open the suitcases")}


def hint(tag, is_wide):
    name, words = TOLD[tag]
    if is_wide:
        return (
            rounded(4, 8, 552, 68, 34, "#0c1438")
            + rounded(4, 8, 552, 68, 34, "none", "url(#gold)", 4)
            + text(74, 56, 40, "3 ×", "url(#gold)", INK, 7)
            + at(150, 42, 0.6, on_sign(name)())
            + text(362, 54, 31, words, "#fff", INK, 6)
        )
    return (
        GAME.pictures[f"{ZONE}/panel.png"][2]()
        + text(42, 88, 28, "3 ×", "url(#gold)", INK, 6)
        + at(88, 77, 0.5, on_sign(name)())
    )


def behind(device):
    """The game's name takes turns with hints."""
    place, scale = SIGNS[device]
    name, ending = ("sign", "") if device == "phone" else ("title", "_wide")
    return [
        node(
            sprite(f"{ZONE}/{name}.png", tag=LOGO),
            *(sprite(f"{ZONE}/hint_{tag}{ending}.png", visible=False, tag=tag) for tag in HINTS),
            at=place,
            scale=scale,
            tag=12,
        )
    ]


def front(device):
    return (
        [sprite(f"{ZONE}/money.png", (x, 150), scale=0.9, tag=tag) for x, tag in ((74, 101), (950, 102))]
        if device == "tablet"
        else []
    )


def display(device):
    (x, y), _ = SIGNS[device]
    if device == "phone":
        return page(sprite(f"{ZONE}/panel.png", (x, y)), label(None, 18, (x, y - 12), CREAM, width=104, tag=1))
    return page(plate((400, 50), (x, y)), label(None, 26, (x, y), CREAM, tag=1), size=(1024, 768))


# ---- The bonus game: suitcases

CASES = [(226 + 171 * i, y) for y in (440, 304, 168) for i in range(5)]
OPENS = "Reward Timeline"
REWARD = layout(
    "What is in a suitcase.",
    label(
        " ",
        44,
        (0, -6),
        CREAM,
        stroke=6,
        scale=0,
        tag=402,
        during={OPENS: {"scale": [(0, 0), (0.3, 1.25, "backOut 2"), (0.5, 1), (1, 1)]}},
    ),
    size=(0, 0),
    timelines=[timeline(OPENS, 1)],
)
STAGE = layout(
    "The suitcases.",
    node(*(sprite("glow.png", place, scale=0.7, visible=False) for place in CASES), tag=302),
    menu(*(button(f"{ZONE}/suitcase", place, states=("pressed", "disabled")) for place in CASES), tag=501),
    node(*(include(f"{ZONE}_bonus_reward.ccbi", place) for place in CASES), tag=303),
)


def counter(words, x, tag, inner, width=230):
    return node(
        plate((width, 58), (0, 0)),
        label(words, 18, (18 - width / 2, 0), "#a8c0ff", anchor=(0, 0.5)),
        label(" ", 32, (34, 0), CREAM, tag=inner),
        at=(x, 46),
        tag=tag,
    )


HUD = layout(
    "Win, picks and multiplier.",
    node(
        counter("CASH", 546, 321, 322, 280), counter("PICKS", 268, 311, 312), counter("TIMES", 824, 331, 332), tag=301
    ),
)
ROOT = layout(
    "The hideout, with places for its layers.",
    sprite(f"{ZONE}_hideout.png", MIDDLE, scale=1.25),
    *(page(tag=tag) for tag in (102, 101, 103, 104)),
)


def popup(about, shown):
    """The shared one, with its buttons where this game looks for them."""
    shown.children[-1].tag = 501
    return layout(about + "", *shown.children)


FOUND = [("Multiplier", value) for value in (5, 5, 10, 10, 15, 20, 25, 30, 40, 50)] + [
    ("BonusMultiplier", 1),
    ("BonusMultiplier", 2),
    ("Selection", 1),
    ("Selection", 2),
    ("Selection", 2),
]
STEPS = [
    {"Decision": "Stage", "Options": [option(1, "Selection", 5)]},
    {"Decision": "Stage", "AddsLives": True, "Options": [option(2 + i, *one) for i, one in enumerate(FOUND)]},
]
MUSIC = f"{ZONE}_bonus_background.mp3"
ICONS = {
    "Icon-4": "Boss",
    "Icon-5": "Young Gangster",
    "Icon-6": "BlondeGirl",
    "Icon-7": "Bald Gangster",
    "Icon-8": "Cop",
}
GAME = MobGame(
    "RovovUdoziz",
    "Swing Town",
    COLORS,
    [boss, young_gangster, blonde, bald_gangster, cop],
    zone=ZONE,
    icon_size=(166, 153),
    cell=(166, 153),
    letters=5,
    lines="line/%02d.png",
    sign_lines=("Swing", "Town"),
    films={},
    wild=car,
    scatter=treasures.champagne,
    bonus=suitcase,
    scene=street,
    icon=boss,
    backgrounds={"hideout": hideout},
    room={"phone": (1090, 640)},
    machine=Machine(
        box=PHONE, tablet=TABLET, draws_lines=True, behind=behind, front=front, display=display, scene_scale=1.12
    ),
    pictures=frames("WildCard/%02d.png", 90, on_sign("WildCard"))
    | frames("Scatter/%02d.png", 50, on_sign("Scatter"))
    | frames("Bonus/%02d.png", 55, on_sign("Bonus"))
    | repeated(
        f"{ZONE}/animation/iconGlow/05_%04d.png",
        0,
        12,
        [(83, 76, lambda i=i: halo(lambda: '<circle cx="65" cy="65" r="58"/>', i / 4)) for i in range(5)],
    )
    | repeated(
        f"{ZONE}/animation/frame/%02d.png", 1, 90, [(131, 125, lambda i=i: cell_frame(i % 4)) for i in range(4)] * 5
    )
    | repeated(
        f"{ZONE}/animation/goingCrazy/%02d.png",
        1,
        41,
        [(143, 371, lambda i=i: glow((143, 371), (125, 344), "#3c9cff", i)) for i in range(4)] * 2,
    )
    | {
        f"{ZONE}/hint_{tag}{ending}.png": (*size, lambda tag=tag, wide=wide: hint(tag, wide))
        for tag in HINTS
        for ending, size, wide in (("", (128, 130), False), ("_wide", (560, 84), True))
    }
    | {
        f"{ZONE}/money.png": (130, 130, treasures.money_bag),
        f"{ZONE}/suitcase.png": (130, 130, suitcase),
        f"{ZONE}/suitcase_pressed.png": (130, 130, lambda: at(65, 67, 0.93, suitcase())),
        f"{ZONE}/suitcase_disabled.png": (130, 130, lambda: suitcase("open")),
    },
    settings={
        "Game": {
            "SlotMachine": {
                "LogoHintContainer": {
                    "LogoHintsPanelTagPath": "12",
                    "LogoContainerTag": LOGO,
                    "RoundsBeforeFirstHint": 3,
                    "RoundsHintStays": 1,
                    "RoundsBetweenHints": 3,
                    "RoundsBetweenCycles": 3,
                    "CrossfadeDuration": 0.3,
                }
            },
            "Audio": {"sound for icon win": f"{ZONE}_icon_%d.wav", "sound for wild card win": f"{ZONE}_wild.wav"},
        },
        "Bonus": {
            "InterfaceFileName": f"{ZONE}_bonus.ccbi",
            "CCBFileNamesForLayers": {
                "TransitionController": f"{ZONE}_bonus.ccbi",
                "PermanentHUD": f"{ZONE}_bonus_permanent.ccbi",
                "WelcomePopup": f"{ZONE}_bonus_welcome.ccbi",
                "CongratulationsPopup": f"{ZONE}_bonus_congratulations.ccbi",
                "Stages": f"{ZONE}_bonus_game.ccbi",
            },
            "TagPathsForLayerContainers": {
                "PermanentHUD": "101",
                "WelcomePopup": "103",
                "CongratulationsPopup": "104",
                "Stages": "102",
            },
            "TagPathsForMenusInLayers": dict.fromkeys(("WelcomePopup", "CongratulationsPopup", "Stages"), "501"),
            "TagPathsForRewardsContainersInLayers": {"Stages": "303"},
            "StageIndicesForBonusSteps": ["0", "0"],
            "WinLabelTagPath": "301,321,322",
            "LivesLabelTagPath": "301,311,312",
            "RewardLabelTagPath": "402",
            "TagPaths": {"AccumulatedMultiplierLabel": "101,301,331,332"},
            "AccumulatedMultiplierFormat": "x%s",
            "CongratsWinLabelTagPath": "820",
            "CongratsWinCalcValsLabelTagPath": "801",
            "CongratsWinCalcDescLabelTagPath": "821",
            "CongratsPopupWinCountingDuration": 1.8,
            "BackgroundSoundsForLayers": {"WelcomePopup": MUSIC, "Stages": MUSIC, "CongratulationsPopup": ""},
            "AppearanceSoundsForLayers": {"CongratulationsPopup": f"{ZONE}_bonus_summary_window.wav"},
            "TimelineNamesForSelectedRewardTypes": dict.fromkeys(("Multiplier", "BonusMultiplier", "Selection"), OPENS),
            "TimelineNamesForUnselectedRewardTypes": dict.fromkeys(
                ("Multiplier", "BonusMultiplier", "Selection"), OPENS
            ),
            "SelectionSoundsForLotteryRewardTypes": {
                "Multiplier": f"{ZONE}_bonus_suitcase_win_cash.wav",
                "BonusMultiplier": f"{ZONE}_bonus_suitcase_win_multiplier.wav",
            },
            "LocalizationKeys": {
                f"Formula{kind}LocalizationKey": f"{ZONE}_bonus_congrats_calcDesc_{ending}"
                for kind, ending in (
                    ("Normal", "regular"),
                    ("Scatter", "scatterMult"),
                    ("Bonus", "bonusMult"),
                    ("ScatterBonus", "scatterBonusMult"),
                )
            },
        },
    },
    server={
        "Symbols": called(ICONS),
        "InFreeRounds": {
            "Symbols": {name: {"Weight": weight} for name, weight in zip(ICONS, (0.5, 0.7, 0.9, 1.1, 1.4))}
        },
        "Features": {
            "FreeRounds": {"Multiplier": 1},
            "WildGang": {
                "Kind": "ChangingCells",
                "In": "FreeRounds",
                "Symbols": list(ICONS),
                "Marks": {"RewardType": "ScatterWildCard"},
            },
        },
    },
    bonus_steps=STEPS,
    files={
        "bonus.ccbi": ROOT,
        "bonus_permanent.ccbi": HUD,
        "bonus_game.ccbi": STAGE,
        "bonus_reward.ccbi": REWARD,
        "bonus_welcome.ccbi": popup("The hideout.", welcome()),
        "bonus_congratulations.ccbi": popup("What was in the suitcases.", summary(820, 801, 821)),
    },
    sounds={
        f"{ZONE}_{name}.wav": f"{file}.wav"
        for name, file in {
            "icon_4": "slots_win",
            "icon_5": "DB_winning_line",
            "icon_6": "QZ_congrats",
            "icon_7": "coins",
            "icon_8": "SB_bellring",
            "wild": "MoneyFlare",
            "bonus_summary_window": "Gift_Level_Up",
            "bonus_suitcase_win_cash": "coins",
            "bonus_suitcase_win_multiplier": "SB_flying_multiplier_moves",
        }.items()
    }
    | {MUSIC: "Music/bonus_game.ogg"},
    texts={
        "pick_bonus_title": "The hideout",
        "pick_bonus_rules": (
            "Open five suitcases. Cash is added up, a multiplier counts for all of it, and some give more picks."
        ),
        f"{ZONE}_bonus_reward_format_picks": "PICKS\n+%d",
        f"{ZONE}_bonus_reward_format_multiplier": "TIMES\n+%d",
        f"{ZONE}_bonus_display_format_cash": "%s",
        f"{ZONE}_bonus_display_format_multiplier": "x%d",
        f"{ZONE}_bonus_congrats_calcDesc_regular": "Your cash x bet per line x multiplier",
        f"{ZONE}_bonus_congrats_calcDesc_bonusMult": "Your cash x bet per line x multiplier x bonus multiplier",
        f"{ZONE}_bonus_congrats_calcDesc_scatterMult": "Your cash x bet per line x multiplier x free spins' multiplier",
        f"{ZONE}_bonus_congrats_calcDesc_scatterBonusMult": "Your cash x bet per line x all multipliers",
    },
    animations={name: film(f"{ZONE}/animation/{name}/%02d.png", speed=30) for name in ("WildCard", "Bonus", "Scatter")},
    landed=film(f"{ZONE}/animation/iconGlow/05_%04d.png", speed=30, repeats=False),
    high_rules=list(ICONS.values()),
    look={
        "HintsGoOn": True,
        "Margins": {"Below": 30, "Above": ByDevice(30, 112)},
        "Bonus": {"Seconds": 2},
        "Scatter": {"Seconds": 2},
        "FramesShowWithScatter": True,
        "Anticipation": {
            "StoppingGap": 41 / 30,
            "Foreground": film(f"{ZONE}/animation/goingCrazy/%02d.png", speed=30),
            "ForegroundScale": (190 / 166, 495 / 459),
            "ShowsOnFollowingReels": True,
        },
        "Lines": {"SecondsAlone": 1.2},
        "Foreground": {"Film": film(f"{ZONE}/animation/frame/%02d.png", speed=30), "Size": (262, 250)},
        "WinValue": {
            "FontName": "MadisonSquare.ttf",
            "FontSize": 40,
            "Color": "FFEC96",
            "StrokeColor": "140A1E",
            "StrokeSize": 3,
            "Pulses": False,
        },
        "WinPopups": {"Big": 16, "Mega": 15, "Epic": 14, "Fade": 0},
    },
    rules=(
        ("WildCard", "The car stands for every symbol but the bottle and the suitcase on their signs."),
        (
            "Scatter",
            "Three bottles anywhere bring eight free spins. In them the boss, his gang and the cop are wild, too.",
        ),
        ("Bonus", "Three suitcases anywhere lead to the hideout."),
    ),
)
