"""Toolbox Hero."""
import math

from classic_kit import repeated, there_and_back
from draw import at, rounded, shape, star, symbol, text
from game_files import Machine, option
from layouts import (
    CREAM,
    GOLD,
    MIDDLE,
    Node,
    appear,
    button,
    fade,
    include,
    label,
    layout,
    menu,
    node,
    page,
    plate,
    plate_button,
    sprite,
    summary,
    timeline,
    title,
)
from motifs import circle, curve, people, sunbeams, tools
from sheets import gradients
from slot_kit import CELL, Game, moving

ZONE = "devadiro"
COLORS = "#ffe27a", "#e0701a", "#3a1a0c"


def inventor():
    return people.person(
        lady=False,
        hair="quiff",
        color="brown",
        eyes="#3a8ae0",
        wears="shirt",
        cloth=("#e0b080", "#94582c", "#4c260e"),
        edge="#241006",
        glasses="#5c3410",
        mouth="grin",
        brows=("kind", "raised"),
        turn=0.6,
        tilt=-3,
    )


def crossed():
    """The wild card's tools."""
    return (
        at(65, 65, 0.98, tools.wrench())
        + f'<g transform="translate(130 0) scale(-1 1)">{at(65, 65, 0.98, tools.hammer())}</g>'
    )


# ---- Free spins: the best symbols are golden, and join

HIGH = {"Icon9": inventor, "Icon8": tools.toolbox, "Icon7": tools.pocket_knife, "Icon6": tools.tape}


def golden(motif):
    spikes = shape(star(65, 65, 64, 49, 18), "url(#gold)", "#7a3a04", 3.6)
    return spikes + circle(65, 65, 46, "#fff6c0", "#d88a14", 3) + at(65, 65, 0.74, motif())


def joined(motif, part):
    """A square of 200 over several cells."""
    beams = sunbeams(100, 100, 140, 16, turn=part, opacity=0.55, digits=1)
    swing = math.sin(math.tau * part)
    return (
        '<clipPath id="box"><rect width="200" height="200" rx="16"/></clipPath><g clip-path="url(#box)">'
        f'<rect width="200" height="200" fill="#a8400c"/>{beams}</g>'
        + rounded(4, 4, 192, 192, 14, "none", "#5d2a04", 8)
        + rounded(4, 4, 192, 192, 14, "none", "url(#gold)", 4.6)
        + f'<g transform="rotate({5 * swing:.1f} 100 100)">{at(100, 100, 1.3 + 0.08 * swing, motif())}</g>'
    )


def background():
    """Beside the square."""
    return (
        gradients(fire=("#ffd84a", "#e0701a", "#a8400c"))
        + '<rect width="200" height="120" fill="url(#fire)"/>'
        + "".join(
            at(x, y, 0.3, tools.gear(65, 65, 60, 10, "#ffe27a", "#8a4a04"))
            for x in range(14, 200, 43)
            for y in (18, 60, 102)
        )
    )


FREE = {
    f"{ZONE}/DevAdiro{name}Golden.png": (130, 130, lambda motif=motif: golden(motif)) for name, motif in HIGH.items()
}
FREE |= {f"{ZONE}/blurred/DevAdiro{name}Golden.png": f"{ZONE}/blurred/DevAdiro{name}.png" for name in HIGH}
for _name, _motif in HIGH.items():
    FREE |= there_and_back(
        f"{ZONE}/golden/{_name}_%02d.png",
        1,
        10,
        [(*CELL, lambda motif=_motif, step=step: moving(lambda: golden(motif), step)) for step in (0, 2, 5)],
    )
    FREE |= repeated(
        f"{ZONE}/joined/DevAdiro{_name}_%02d.png",
        1,
        16,
        [(200, 200, lambda motif=_motif, step=step: joined(motif, step / 8)) for step in range(4)] * 2,
    )
FREE[f"{ZONE}/joined/background.png"] = (200, 120, background)


# ---- The workshop


def lamp(x):
    return (
        curve(f"M{x},0 V96", "#1c1828", 5)
        + f'<path d="M{x - 40},136 L{x - 150},640 H{x + 150} L{x + 40},136 Z" fill="#ffe9a0" opacity="0.13"/>'
        f'<circle cx="{x}" cy="140" r="80" fill="url(#glow)" opacity="0.6"/>'
        + shape(f"M{x - 12},94 H{x + 12} L{x + 44},136 H{x - 44} Z", "#e0701a", "#2a0c04", 4)
        + f'<ellipse cx="{x}" cy="138" rx="34" ry="8" fill="#fff8d0"/>'
    )


def workshop(game):
    """What the reels leave to see is at both sides: tools on their boards, a bench and crates."""
    body = (
        gradients(
            wall=("#4a5470", "#2c3450", "#1a1e34"),
            board=("#c88a4a", "#8a5424"),
            bench=("#a8642c", "#5c3010"),
            floor=("#3c4058", "#1c1e30"),
            shutter=("#8c98bc", "#4c5678"),
        )
        + '<rect width="1136" height="640" fill="url(#wall)"/>'
    )
    body += "".join(
        f'<path d="M0,{y} H1136" stroke="#10142a" stroke-width="3" opacity="0.45"/>'
        + "".join(
            f'<path d="M{x + (y // 36 % 2) * 44},{y} v36" stroke="#10142a" stroke-width="3" opacity="0.45"/>'
            for x in range(0, 1136, 88)
        )
        for y in range(20, 520, 36)
    )
    for left, hung in (
        (-14, (tools.wrench, tools.pliers, tools.screwdriver, tools.hammer, tools.scissors, tools.magnet)),
        (926, (tools.hammer, tools.scissors, tools.magnet, tools.wrench, tools.screwdriver, tools.pliers)),
    ):
        body += rounded(left, 190, 224, 250, 8, "url(#board)", "#3c1c08", 6) + "".join(
            circle(left + 20 + 23 * (i % 9), 208 + 23 * (i // 9), 2.2, "#4a2408") for i in range(90)
        )
        body += "".join(at(left + 62 + i % 2 * 100, 232 + i // 2 * 82, 0.62, tool()) for i, tool in enumerate(hung))
    body += rounded(300, 116, 536, 410, 10, "#14182c", "#0a0c18", 6) + "".join(
        f'<rect x="312" y="{y}" width="512" height="26" fill="url(#shutter)" stroke="#14182c" stroke-width="3"/>'
        for y in range(128, 514, 28)
    )
    body += (
        tools.gear(568, 320, 120, 12, "url(#gold)", "#3c1c04", 6)
        + circle(568, 320, 74, "#e0701a", "#3c1c04", 6)
        + at(568, 320, 0.86, crossed())
    )
    body += lamp(98) + lamp(1038) + '<rect y="520" width="1136" height="120" fill="url(#floor)"/>'
    for left in (-10, 926):
        body += (
            rounded(left, 462, 220, 26, 5, "url(#bench)", "#2a1004", 5)
            + rounded(left + 16, 486, 22, 90, 2, "url(#bench)", "#2a1004", 4)
            + rounded(left + 182, 486, 22, 90, 2, "url(#bench)", "#2a1004", 4)
        )
    body += (
        at(66, 424, 0.7, tools.toolbox())
        + at(150, 430, 0.55, tools.battery())
        + at(1070, 424, 0.7, tools.time_bomb())
        + at(986, 430, 0.55, tools.tape())
    )
    stripes = "".join(f'<path d="M{x},598 h34 l-30,42 h-34 Z" fill="#ffd23a"/>' for x in range(-30, 1180, 68))
    return body + '<rect y="598" width="1136" height="42" fill="#1c1828"/>' + stripes


# ---- The bonus game: tools against a bomb. What they gain are seconds, and these are the win

TOOLS = (
    tools.wrench,
    tools.hammer,
    tools.screwdriver,
    tools.pliers,
    tools.tape,
    tools.pocket_knife,
    tools.torch,
    tools.magnet,
    tools.battery,
    tools.scissors,
)
PLACES = [(228 + 170 * i, y) for y in (256, 106) for i in range(5)]


def tool(draw, pressed=False):
    """On its mat; 150 × 136."""
    return (
        gradients(mat=("#5a648c", "#2a3050") if pressed else ("#7c88b8", "#3c4470"))
        + symbol(
            rounded(5, 5, 140, 124, 20, "url(#mat)", "#10142a", 5)
            + rounded(13, 13, 124, 108, 14, "none", "#aab4e0", 2.4)
        )
        + at(75, 67, 0.76 if pressed else 0.82, draw())
    )


def television(width=360, height=240):
    return (
        gradients(case=("#c87a3c", "#84461a", "#4a2208"))
        + curve("M180,30 L130,-2 M180,30 L236,-2", "#1c1828", 6)
        + symbol(
            rounded(8, 22, width - 16, height - 30, 26, "url(#case)", "#240e02", 6)
            + rounded(26, 40, width - 52, height - 66, 16, "#101424", "#240e02", 5)
        )
    )


def bomb(part):
    """The large one below the clock; 330 × 190."""
    sticks = "".join(
        rounded(x, 14, 44, 168, 14, "url(#red)", "#4a0008", 5) + curve(f"M{x + 12},32 V164", "#fff", 7, 0.35)
        for x in range(10, 290, 45)
    )
    return (
        symbol(
            sticks
            + rounded(2, 134, 326, 20, 5, "#3a3450", "#14101c", 5)
            + curve("M40,14 Q60,-8 110,10 M290,14 Q270,-8 220,10", "#14101c", 9)
            + curve("M40,14 Q60,-8 110,10", "#4ae05a", 5)
            + curve("M290,14 Q270,-8 220,10", "#4ab0ff", 5)
            + rounded(56, 30, 218, 100, 14, "#4a5270", "#14101c", 6)
            + rounded(70, 44, 190, 72, 8, "#240408", "#14101c", 4)
        )
        + part
    )


def film_of_scissors(step):
    """The blue wire, and it is over; 240 × 144."""
    isCut = step > 3
    wire = curve("M20,112 Q70,92 112,104" if isCut else "M20,112 Q80,84 120,104 T220,100", "#4ab0ff", 9) + (
        curve("M132,110 Q170,112 220,100", "#4ab0ff", 9) if isCut else ""
    )
    scissors = (
        f'<g transform="rotate(60 {60 + min(step, 4) * 15} 60)">'
        f"{at(60 + min(step, 4) * 15, 60, 0.72, tools.scissors())}</g>"
    )
    return (
        gradients(room=("#2c5c4a", "#0c2c24") if isCut else ("#5c2c4a", "#240c24"))
        + '<rect width="240" height="144" fill="url(#room)"/>'
        + at(196, 58, 0.66, tools.time_bomb("OK" if isCut else f"0:0{4 - step}"))
        + wire
        + scissors
        + (text(78, 134, 30, "SNIP!", "url(#gold)", "#2a0e00", 7) if isCut else "")
    )


def film_of_magnet(step):
    """It pulls the battery out of the clock."""
    pulled = max(0, step - 2)
    return (
        gradients(room=("#2c5c4a", "#0c2c24") if pulled else ("#5c2c4a", "#240c24"))
        + '<rect width="240" height="144" fill="url(#room)"/>'
        + at(190, 70, 0.76, tools.time_bomb("--" if pulled else f"0:0{3 - step}"))
        + f'<g transform="rotate(90 60 72)">{at(60, 72, 0.66, tools.magnet())}</g>'
        + at(max(112, 168 - 20 * pulled), 74, 0.4, tools.battery())
        + (text(80, 134, 30, "CLICK!", "url(#gold)", "#2a0e00", 7) if pulled > 2 else "")
    )


def film(number, draw):
    return repeated(
        f"{ZONE}/video{number}/%02d.png", 1, 24, [(240, 144, lambda step=step: draw(step)) for step in range(8)]
    )


REWARD = layout(
    "What a tool has brought: the seconds or picks fly up from it, or it tells what it would have brought.",
    sprite(
        f"{ZONE}/sparks.png",
        at=(75, 70),
        opacity=0,
        during={"selected": {"opacity": [(0, 0), (0.15, 255), (0.6, 0)], "scale": [(0, 0.4), (0.6, 1.5, "sineOut")]}},
    ),
    label("", 33, at=(75, 70), color=GOLD, stroke=4, scale=0, name="selected", during={"selected": appear(0.35)}),
    label(
        "", 27, at=(75, 70), color=CREAM, stroke=3, opacity=0, name="unselected", during={"unselected": fade(0, 230)}
    ),
    size=(150, 136),
    timelines=[timeline("selected", 0.7), timeline("unselected", 0.5)],
)
LIGHT = layout(
    "The light under a tool.",
    sprite(
        f"{ZONE}/light.png",
        at=(85, 78),
        opacity=0,
        during={"picked": fade(0, 255, 0.2), "left": {"opacity": [(0, 0), (0.2, 110), (0.5, 60)]}},
    ),
    size=(170, 156),
    timelines=[timeline("picked", 0.3), timeline("left", 0.5)],
)
TICK = layout(
    "The lamps beside the clock.",
    *(
        sprite(
            f"{ZONE}/lamp.png",
            at=(x, 20),
            opacity=60,
            during={"tick": {"opacity": [(0, 255), (0.5, 60, "sineIn"), (1, 60)]}},
        )
        for x in (20, 320)
    ),
    size=(340, 40),
    timelines=[timeline("tick", 1, next="tick"), timeline("stop", 0.1)],
)
FUSE = layout(
    "The bomb on the welcome page.",
    sprite(
        f"{ZONE}/DevAdiroBonus.png",
        at=(65, 65),
        during={
            "tick": {
                "rotation": [(0, -4), (0.5, 4, "sineInOut"), (1, -4, "sineInOut")],
                "scale": [(0, 1), (0.5, 1.12, "sineInOut"), (1, 1, "sineInOut")],
            }
        },
    ),
    size=(130, 130),
    timelines=[timeline("tick", 1, next="tick"), timeline("stop", 0.1)],
)

HUD = node(
    sprite(f"{ZONE}/bomb.png", at=(568, 434)),
    include(f"{ZONE}_tick.ccbi", at=(398, 498), name="tick"),
    label("0:00", 66, at=(568, 450), color="#ff5a4a", outline="#3c0408", stroke=4, name="time"),
    plate((210, 100), at=(276, 440)),
    label("devadiro_bonus_picks", 21, at=(276, 466), color=CREAM),
    label("0", 44, at=(276, 428), name="lives"),
    plate((210, 100), at=(860, 440)),
    label("devadiro_bonus_win", 21, at=(860, 466), color=CREAM),
    label("0", 38, at=(860, 428), name="win"),
    page(
        sprite(f"{ZONE}/television.png", at=(180, 120)),
        page(size=(288, 166), position=(36, 36), name="screen"),
        size=(360, 240),
        position=(388, 312),
        name="television",
    ),
    name="hud",
)
PAGES = {
    "Background": [sprite(f"{ZONE}_scene.png", at=MIDDLE, scale=1.25)],
    "Game": [
        node(*(include(f"{ZONE}_light.ccbi", at=(x - 85, y - 78)) for x, y in PLACES), name="lights"),
        menu(*(button(f"{ZONE}/tool_{i}", at=place) for i, place in enumerate(PLACES)), name="tools"),
        node(*(include(f"{ZONE}_reward.ccbi", at=(x - 75, y - 68)) for x, y in PLACES), name="rewards"),
        HUD,
        node(plate((300, 38), at=(568, 346)), label("devadiro_bonus_task", 24, at=(568, 347), color=GOLD), name="task"),
    ],
    "GameplayOverlay": [],
    "Animation": [],
    "Welcome": [
        plate((700, 400), MIDDLE),
        include(f"{ZONE}_fuse.ccbi", at=(503, 420), name="fuse"),
        title("devadiro_bonus_title", (568, 400), size=54),
        label("devadiro_bonus_rules", 25, (568, 305), width=600),
        menu(plate_button("START", (568, 185), name="start")),
    ],
    "Congratulations": summary(700, 701, 702, 704).children,
}
PAGES = {name: Node("Layer", *nodes, size=(1136, 640), name=name) for name, nodes in PAGES.items()}
BONUS = layout("The bomb.", *PAGES.values())


def seconds(*values):
    return [option(number, "Multiplier", value, name=f"Seconds{value}") for number, value in enumerate(values, 2)]


STEPS = [
    {"Decision": "Pick", "Options": [option(1, "Selection", 4, name="Picks")]},
    {
        "Decision": "Shells",
        "Options": seconds(10, 15, 20, 25, 30, 45, 60, 90)
        + [option(10 + count, "ExtraSelection", count, name=f"More{count}") for count in (1, 2)],
    },
]

GAME_PAGE = PAGES["Game"]
BONUS_SETTINGS = {
    "Pages": {name: BONUS.root.path(name) for name in PAGES},
    "TagPath": {
        "GameStartButtonTagPath": PAGES["Welcome"].path("start"),
        "GameExitButtonTagPath": "1,704",
        "BombWordTick": PAGES["Welcome"].path("fuse"),
        "GameHUDContainer": GAME_PAGE.path("hud"),
        "TaskContainer": GAME_PAGE.path("task"),
        "TimeLabel": HUD.path("time"),
        "TvRect": HUD.path("screen"),
        "TvContainer": HUD.path("television"),
        "WinLabel": HUD.path("win"),
        "LivesLabel": HUD.path("lives"),
        "SelectionMenuTools": GAME_PAGE.path("tools"),
        "SelectionMenuAnimaitions": GAME_PAGE.path("rewards"),
        "SelectionMenuUnselectedHighlightRoot": GAME_PAGE.path("lights"),
        "ToolLabelTagPath": REWARD.root.path("selected"),
        "ToolLabelUnselectedTagPath": REWARD.root.path("unselected"),
    },
    "Format": {"WinAmountValueFormat": "%s", "WinLabelFormat2": "%lld"},
    "Timeline": {
        "TimelineToolSelection": "selected",
        "TimelineToolUnselected": "unselected",
        "TimelineUnselectedUnselected": "picked",
        "TimelineUnselectedSelected": "left",
        "BombWordTickStartTimeline": "tick",
        "BombWordTickStopTimeline": "stop",
    },
    "AnimationParameters": {
        "SelectedToolAnimationDelay": 0.7,
        "ToolLabelFlyingSpeed": 600,
        "ToolToTimeDelay": 0.5,
        "UnselectedToolAnimationDelay": 1.6,
        "WinAfterMovieDelay": 1.8,
        "CongratulationsWinAnimationDuration": 1.5,
    },
    "CongratulationPageShowingDelay": 0.8,
    "TimerTick": {
        "TimerTick": f"{GAME_PAGE.path('hud')},{HUD.path('tick')}",
        "BonusStartTimeValue": 0,
        "TimerTickTimeline": "tick",
        "TimerStopTimeline": "stop",
        "SoundTimerTick": "devadiro_tick.wav",
    },
    "VideoParameters": {
        "SummaryVideoArray": [
            f"frames:24, frameRate:10 @ size:(288*166) @{ZONE}/video{number}/%02d.png" for number in (1, 2)
        ]
    },
    "Sounds": {
        "BackgroundMusic": "Music/bonus_game.ogg",
        "SoundPopupWelcome": "Gift_Free_Rounds.wav",
        "SoundPopupWelcomeClose": "button_click.wav",
        "SoundSfxToolChosen": "slots_scatter.wav",
        "SoundSfxRewardFly": "DB_sparkle_animation.wav",
        "SoundSfxRewardIntoTime": "coins.wav",
        "SoundSfxTimeIntoScore": "coins.wav",
        "SoundPopupSummary": "Gift_Level_Up.wav",
    },
}

# ---- The game

MESSAGE = layout(
    "It tells of more free spins.",
    page(
        plate((560, 110), at=(300, 75)),
        label("", 40, at=(300, 78), color=GOLD, stroke=4, name="words"),
        size=(600, 150),
        anchor=(0.5, 0.5),
        position=(300, 75),
        ignoreAnchor=False,
        scale=0,
        name="board",
        during={"Scatter in scatter message": {"scale": [(0, 0), (0.4, 1, "backOut 2"), (2, 1), (2.3, 0, "sineIn")]}},
    ),
    size=(600, 150),
    timelines=[timeline("Scatter in scatter message", 2.4)],
)
FRONT = include(f"{ZONE}_message.ccbi", at=(268, 255), tag=2950)

GAME = Game(
    "DevAdiro",
    "Toolbox Hero",
    COLORS,
    [inventor, tools.toolbox, tools.pocket_knife, tools.tape, tools.torch],
    wild=crossed,
    scatter=tools.battery,
    bonus=tools.time_bomb,
    scene=workshop,
    icon=inventor,
    machine=Machine(draws_lines=True, bars_behind=True, front=[FRONT]),
    lobby={"ZoneId": 110, "MinRank": "5", "ZoneData": {"OrderId": 10}},
    animations={
        f"DevAdiro{name}Golden": {"FramePathFormat": f"{ZONE}/golden/{name}_%02d.png", "FramesCount": 10}
        for name in HIGH
    },
    pictures=FREE
    | {
        f"{ZONE}/tool_{i}{'_pressed' * pressed}.png": (150, 136, lambda draw=draw, pressed=pressed: tool(draw, pressed))
        for i, draw in enumerate(TOOLS)
        for pressed in (False, True)
    }
    | {
        f"{ZONE}/bomb.png": (330, 190, lambda: bomb("")),
        f"{ZONE}/television.png": (360, 240, television),
        f"{ZONE}/lamp.png": (
            40,
            40,
            lambda: circle(20, 20, 20, "url(#glow)") + circle(20, 20, 11, "#ff3a2a", "#3c0408", 3),
        ),
        f"{ZONE}/light.png": (
            170,
            156,
            lambda: '<filter id="soft"><feGaussianBlur stdDeviation="6"/></filter>'
            + f'<g filter="url(#soft)">{rounded(12, 12, 146, 132, 24, "#ffe12e")}</g>',
        ),
        f"{ZONE}/sparks.png": (
            150,
            136,
            lambda: circle(75, 68, 66, "url(#glow)") + shape(star(75, 68, 62, 16, 8), "#fff6c0", "none", 0),
        ),
    },
    more_sheets={
        f"bonusVideo{number:02}": film(number, draw) for number, draw in ((1, film_of_scissors), (2, film_of_magnet))
    },
    files={
        "bonus.ccbi": BONUS,
        "reward.ccbi": REWARD,
        "light.ccbi": LIGHT,
        "tick.ccbi": TICK,
        "fuse.ccbi": FUSE,
        "message.ccbi": MESSAGE,
    },
    bonus_steps=STEPS,
    settings={
        "Bonus": BONUS_SETTINGS,
        "Game": {
            "RoundPreCompletionActions": ["JoinedSymbols"],
            "StackedIconsFeature": {
                "JoinedIconAppearingDuration": 0.35,
                "JoinedIconsFramePathFormat": f"{ZONE}/joined/{{iconName}}_%02d.png",
                "JoinedIconsFrameCount": 16,
                "JoinedIconsFrameRate": 10,
                "JoinedIconsBackgroundPath": f"{ZONE}/joined/background.png",
                "JoinedIconsBackgroundSize": (200, 120),
                "JoinedIconsAllowedSquares": "2x2&3x2&3x3&4x3&5x3",
                "Sound_JoinedIconsSmall": "slots_win.wav",
                "Sound_JoinedIconsLarge": "Gift_Level_Up.wav",
            },
            "SlotMachine": {
                "HighIconPayRules": list(HIGH),
                "WildIconsStaticFormat": "%sGolden",
                "IconAnimationAssociationWildFormat": "%sGolden",
                "LineDrawerFrameBlinkCount": 2,
            },
            "Audio": {
                "PaylineAudio": {"Icon9": "MoneyFlare.wav"},
                "sound for line with low icons": "slots_win.wav",
                "HiMyGyver": "slots_win.wav",
                "sound for 4 icons maximum": "MoneyFlare.wav",
                "sound for 5 icons maximum": "Gift_Level_Up.wav",
            },
            "Popup": {
                "Messages": {
                    "MessageScatterInScatterCCB": "2950",
                    "MessageScatterInScatter": MESSAGE.root.path("words"),
                },
                "ScatterInScatter": {
                    "showMotivationLabel": True,
                    "ScatterInScatter_MotivationLabel": "+%d free spins",
                    "ScatterInScatter_MotivationLabel_AnimationDuration": 2.4,
                },
            },
        },
    },
    weights={"Scatter": 2.3},
    server={
        "Features": {
            "JoinedSymbols": {
                "In": "FreeRounds",
                "Chance": 0.006,
                "Symbols": ["Icon6", "Icon7", "Icon8"],
                "Reels": [3, 4],
                "Rows": [2, 3],
            }
        }
    },
    texts={
        "devadiro_bonus_title": "Beat the bomb!",
        "devadiro_bonus_rules": (
            "Each tool gains you some seconds, or more picks. When you have no picks left, every second on the clock is"
            " a prize."
        ),
        "devadiro_bonus_picks": "PICKS",
        "devadiro_bonus_win": "WIN",
        "devadiro_bonus_task": "Pick a tool!",
        "devadiro_bonus_tool_reward_time": "Picks +%lld",
        "devadiro_bonus_tool_reward_multiplier": "+%lld s",
    },
    sounds={"devadiro_GameStartPhrase.wav": "Gift_Free_Rounds.wav"},
    rules=(
        ("WildCard", "Stands for every symbol but the battery and the bomb."),
        (
            "Scatter",
            (
                "Three batteries anywhere bring eight free spins, and all wins are doubled. The best symbols turn to"
                " gold, and those that win side by side join to large ones."
            ),
        ),
        ("Bonus", "Three bombs anywhere start the clock: each of your tools gains seconds, and all of them are paid."),
    ),
)
