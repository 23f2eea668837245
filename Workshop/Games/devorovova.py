"""Sun Temple."""

import draw
from classic_kit import repeated
from draw import at, rounded, shape, symbol
from game_files import Machine, Replaced, option
from layouts import (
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
    pulse,
    sprite,
    summary,
    timeline,
    title,
    veil,
)
from motifs import animals, around, circle, curve, eyes, scenery, shine
from sevens_kit import bars, seven
from sheets import gradients
from slot_kit import Game

ZONE = "devorovova"
COLORS = "#ffe07a", "#d8541a", "#4a1006"
INK = "#3a1204"


# ---- The sun


def rays_of(x, y, inner, outer, count, fill="url(#gold)"):
    return "".join(
        f'<g transform="rotate({360 * i / count:.1f} {x} {y})">'
        + shape(
            (
                f"M{x - inner * 0.16:.1f},{y - inner + 2}"
                f" Q{x + (outer - inner) * 0.2:.1f},{y - (inner + outer) / 2:.1f} {x},{y - outer}"
                f" Q{x + inner * 0.2:.1f},{y - (inner + outer) / 2:.1f}"
                f" {x + inner * 0.16:.1f},{y - inner + 2} Z"
            ),
            fill,
            INK,
            3,
        )
        + "</g>"
        for i in range(count)
    )


def face(x, y, radius):
    """Of gold, and in good humour."""
    r = radius / 40
    features = (
        eyes((-13, -6), (13, -6), radius=6)
        + curve("M-22,-17 Q-13,-24 -5,-17 M5,-17 Q13,-24 22,-17", INK, 3.4)
        + curve("M0,-4 Q6,6 -3,8", INK, 3)
        + shape("M-17,13 Q0,20 17,13 Q10,28 0,28 Q-10,28 -17,13 Z", "#8a1c10", INK, 3)
        + "".join(circle(a, 8, 5.5, "#ff6a3c", opacity=0.6) for a in (-25, 25))
    )
    return (
        gradients(disc=("#fffbc0", "#ffd23a", "#f08c14"))
        + f'<g transform="translate({x} {y}) scale({r:.2f})">'
        + circle(0, 0, 39, "url(#disc)", INK, 4)
        + circle(0, 0, 32, "none", "#c8640c", 2.4, 0.6)
        + features
        + shine(-18, -24, 8, 4)
        + "</g>"
    )


def sun():
    return symbol(rays_of(65, 65, 42, 64, 12) + face(65, 65, 40))


def pyramid():
    """Before its steps lies the way up."""
    steps = "".join(
        rounded(65 - w / 2, 112 - (i + 1) * 22, w, 24, 3, ("url(#stoneA)", "url(#stoneB)")[i % 2], INK, 4)
        for i, w in enumerate((124, 96, 70, 44))
    )
    return gradients(stoneA=("#ffe9b0", "#e0b070", "#a8743c"), stoneB=("#ffdca0", "#d09c58", "#94602c")) + symbol(
        steps
        + shape("M55,112 L59,24 H71 L75,112 Z", "#fff0c8", INK, 3)
        + curve("M56,100 H74 M57,86 H73 M57,72 H73 M58,58 H72 M58,44 H72", INK, 2.4, 0.6)
        + at(65, 18, 0.34, sun())
    )


class SunGame(Game):
    """Sevens and fruits, without letters."""

    def symbols(self):
        special = {name: found for name, found in super().symbols().items() if not name.startswith("Icon")}
        return {f"Icon{i + 1}": motif for i, motif in enumerate(self.own[::-1])} | special

    def moving(self):
        return [name for name in self.symbols() if name not in ("Icon1", "Icon2")]


# ---- The wheel, 400 × 400: rays, eight sectors, the frame, and the face that turns

SECTORS = ("#ff8a6a", "#d82c20", "#7a0810"), ("#ffe27a", "#f0a01c", "#a85408")
SHINES, APPEARS, GOES, WINS, LIGHTS = "Default Timeline", "Appear", "Disappear", "Win", "Highlight"


def sector(colors, lit=False):
    """A slice of 140 × 180, which stands on its tip."""
    slice_ = "M70,178 L5,21 A170,170 0 0 1 135,21 Z"
    return (
        gradients(slice=colors)
        + shape(slice_, "#fff6c0" if lit else "url(#slice)", INK, 4)
        + (
            ""
            if lit
            else '<path d="M16,27 A158,158 0 0 1 124,27" fill="none" stroke="#fff" stroke-width="5" opacity="0.45"/>'
        )
    )


def rim(is_lit):
    """Of lamps, which take turns."""
    lamps = "".join(
        circle(round(x, 1), round(y, 1), 8, "url(#bulbOn)" if i % 2 == is_lit else "url(#bulbOff)", "#7c4413", 2.4)
        for i, (x, y) in enumerate(around(200, 200, 184, 24))
    )
    return circle(200, 200, 184, "none", INK, 34) + circle(200, 200, 184, "none", "url(#gold)", 26) + lamps


def pointer():
    """The face, whose lower end points to a sector."""
    return symbol(
        shape("M66,120 L100,196 L134,120 Z", "url(#red)", INK, 5) + rays_of(100, 100, 56, 80, 10) + face(100, 100, 56)
    )


def cell_layout(kind):
    return layout(
        "A sector of the wheel.",
        sprite(f"{ZONE}/sector_{kind}.png", anchor=(0.5, 0.01)),
        sprite(
            f"{ZONE}/sector_lit.png",
            anchor=(0.5, 0.01),
            opacity=0,
            during={
                LIGHTS: {"opacity": [(0, 0), (0.06, 200), (0.3, 0)]},
                WINS: {"opacity": [(0, 0)] + [(0.2 * i, 210 * (i % 2)) for i in range(1, 9)]},
            },
        ),
        node(
            label("", 36, (0, 0), CREAM, stroke=4, outline=INK),
            at=(0, 126),
            tag=1,
            during={
                APPEARS: appear(),
                GOES: {"scale": [(0, 1), (0.3, 0)]},
                WINS: pulse(0.8, by=1.5),
            },
        ),
        size=(0, 0),
        timelines=[timeline(APPEARS, 0.4), timeline(GOES, 0.3), timeline(WINS, 1.6), timeline(LIGHTS, 0.3)],
    )


SUN, CELLS, FRAME, FACE = 1, 2, 3, 4
WHEEL = layout(
    "The wheel of the sun.",
    include(f"{ZONE}_rays.ccbi", (200, 200), tag=SUN),
    node(
        *(include(f"{ZONE}_cell_{'ab'[i % 2]}.ccbi", rotation=45 * i, tag=i) for i in range(8)),
        at=(200, 200),
        tag=CELLS,
    ),
    include(f"{ZONE}_rim.ccbi", (200, 200), tag=FRAME),
    sprite(f"{ZONE}/face.png", at=(200, 200), tag=FACE),
    size=(400, 400),
)
TURNS = {SHINES: {"rotation": [(0, 0), (8, 45)]}}


# ---- Beside the reels

WHEEL_TAG, TITLE, LEFT, RIGHT = 10, 11, 12, 13
BOX = (440, 130, 510, 363)
PLACE = (262, 310)
SPARKLES = layout(
    "Stars rise beside the reels while the win counts up.",
    *(
        sprite(
            "glow.png",
            at=(-8 + i * 7 % 17, 30),
            opacity=0,
            scale=0.5 + i % 3 * 0.25,
            during={
                "Win": {
                    "opacity": [(0, 0), (0.1 + 0.15 * i, 0), (0.2 + 0.15 * i, 255), (0.9 + 0.15 * i, 0), (2, 0)],
                    "position": [
                        (0, -8 + i * 7 % 17, 10),
                        (0.1 + 0.15 * i, -8 + i * 7 % 17, 10),
                        (0.9 + 0.15 * i, -8 + i * 11 % 17, 350),
                    ],
                }
            },
        )
        for i in range(8)
    ),
    size=(0, 0),
    timelines=[timeline("Win", 2, next="Win")],
)
NAME = layout(
    "The game's name.",
    sprite(f"{ZONE}/title.png", during={SHINES: pulse(3, by=1.05)}),
    size=(0, 0),
    timelines=[timeline(SHINES, 3, next=SHINES)],
)
FRONT = [
    include(f"{ZONE}_wheel.ccbi", PLACE, tag=WHEEL_TAG, anchor=(0.5, 0.5), ignoreAnchor=False, scale=0.62),
    include(f"{ZONE}_title.ccbi", (PLACE[0], 500), tag=TITLE, scale=0.56),
    include(f"{ZONE}_sparkles.ccbi", (BOX[0] - 14, BOX[1]), tag=LEFT, visible=False),
    include(f"{ZONE}_sparkles.ccbi", (BOX[0] + BOX[2] + 14, BOX[1]), tag=RIGHT, visible=False),
]


# ---- The bonus game

FADE = layout(
    "Darkness behind the wheel.",
    veil(
        "#1c0604",
        opacity=0,
        during={APPEARS: fade(0, 170, 1), GOES: fade(170, 0, 1)},
    ),
    timelines=[timeline(APPEARS, 1), timeline(GOES, 1)],
)
REWARD = layout(
    "What a spin has won.",
    node(
        plate((470, 130), (0, 0)),
        label("", 34, (0, 28), GOLD, stroke=3, outline=INK, width=440, tag=1),
        label("", 48, (0, -26), CREAM, stroke=4, outline=INK, width=440, tag=2),
        tag=1,
        during={
            SHINES: appear(0.5),
            "Flipping Animation Timeline": {"scale": [(0, 1, 1), (0.25, -1, 1), (0.5, 1, 1), (1.5, 0.3, 0.3)]},
        },
    ),
    size=(0, 0),
    timelines=[timeline(SHINES, 0.5), timeline("Flipping Animation Timeline", 1.5)],
)
COMES = {
    APPEARS: {"position": [(0, 0, 640), (0.5, 0, 0, "backOut 1.2")]},
    GOES: {"position": [(0, 0, 0), (0.3, 0, 640)]},
}


def popup(about, *children):
    return layout(about, page(*children, tag=1, during=COMES), timelines=[timeline(APPEARS, 0.5), timeline(GOES, 0.3)])


HELLO = popup(
    "The sun lets the player watch.",
    plate((640, 350), MIDDLE),
    sprite(f"{ZONE}/face.png", at=(568, 500)),
    title("The wheel of the sun", (568, 392), size=52),
    node(label("The wheel spins once for you.", 28, (0, 0), width=540), at=(568, 300), name="single", visible=False),
    node(
        label("The wheel spins so many times:", 26, (0, 24), width=540),
        label("3", 54, (0, -32), CREAM, stroke=4, name="count"),
        at=(568, 312),
        name="several",
    ),
    menu(plate_button("START", (568, 196), tag=5100), tag=1),
)
TOTAL = popup(
    "What all spins have won.",
    *summary().children,
    label("in %d spins", 24, (568, 318), CREAM, tag=5205),
)
START, COUNTER = (878, 44), (258, 44)
ROUNDS = page(
    node(at=PLACE, size=(248, 248), anchor=(0.5, 0.5), tag=1),
    include(f"{ZONE}_wheel.ccbi", (568, 330), tag=2, anchor=(0.5, 0.5), ignoreAnchor=False, scale=1.24),
    node(
        plate((270, 58), (0, 0)),
        label("WIN", 18, (-114, 0), GOLD, anchor=(0, 0.5)),
        label("0", 30, (24, 0), width=190, tag=1),
        at=START,
        tag=3,
    ),
    node(
        plate((220, 58), (0, 0)),
        label("SPINS LEFT", 18, (-90, 0), GOLD, anchor=(0, 0.5)),
        label("3", 30, (66, 0), tag=1),
        at=COUNTER,
        tag=4,
    ),
    include(f"{ZONE}_reward.ccbi", MIDDLE, tag=5),
)
MACHINE = BOX[0] + BOX[2] / 2, BOX[1] + BOX[3] / 2
BONUS = layout(
    "The wheel of the sun. Its pages are the machine, the welcome, the wheel, the summary and a shade.",
    page(
        sprite(f"{ZONE}_scene.png", at=MIDDLE, scale=1.25),
        sprite(f"{ZONE}/reels.png", at=MACHINE),
        node(tag=1),
        sprite(f"{ZONE}/machine.png", at=MACHINE),
        include(f"{ZONE}_fade.ccbi", tag=2),
    ),
    board_page(f"{ZONE}_welcome.ccbi"),
    ROUNDS,
    board_page(f"{ZONE}_summary.ccbi"),
    page(veil("#1c0604", opacity=120)),
)
PRIZES = 5, 0, 10, 3, 25, 0, 8, 50
STEPS = [
    {
        "Decision": "Pick",
        "Repeat": [1, 4],
        "Options": [
            option(place + 1, "Multiplier", prize, 3 if prize < 25 else 1, name=f"Sector-{place + 1}")
            for place, prize in enumerate(PRIZES)
        ],
    }
]


# ---- Films of symbols that win: an entrance of ten frames, and what they show whenever the line comes up again


def blaze(part):
    """160 × 133."""
    return (
        '<ellipse cx="80" cy="66" rx="78" ry="65" fill="url(#glow)"/>'
        + '<g transform="translate(80 66) scale(1.22 1.02) translate(-65 -65)">'
        f"{rays_of(65, 65, 40, 64, 12) if part % 2 else rays_of(65, 65, 40, 56, 12)}"
        + circle(65, 65, 44, "#ffe27a", "none", 0, 0.5)
        + "</g>"
    )


def entrance(motif, part):
    size = (0.4, 0.7, 0.95, 0.86, 0.82)[part]
    return at(80, 66, size, motif())


NAMES = {"Icon7": "H1", "Icon6": "H2", "Icon5": "H3", "Icon4": "M1", "Icon3": "M2", "Icon2": "L2", "Icon1": "L1"}
SEVENS = {
    "H1": lambda: seven("sevenRed", "#ffb0a0", "#ed1c24", "#7b0010", studs=True),
    "H2": lambda: seven("sevenBlue", "#c0e8ff", "#2478f0", "#0a2494"),
    "H3": lambda: seven("sevenYellow", "#fffbd0", "#ffd02c", "#c07404"),
}
FILMS = SEVENS | {"Bonus": lambda: GAME.symbols()["Bonus"](), "Scatter": lambda: GAME.symbols()["Scatter"]()}
GAME = SunGame(
    "",
    "Sun Temple",
    COLORS,
    [*SEVENS.values(), lambda: bars(3, "barSun", "#ffb05a", "#b8340a"), draw.bell, draw.lemon, draw.cherries],
    wild=animals.parrot,
    scatter=pyramid,
    bonus=sun,
    scene=scenery.jungle,
    icon=sun,
    names=NAMES,
    room={"tablet": (900, 640)},
    machine=Machine(reels=3, rows=3, lines=9, box=BOX, front=FRONT),
    pictures={
        f"{ZONE}/sector_a.png": (140, 180, lambda: sector(SECTORS[0])),
        f"{ZONE}/sector_b.png": (140, 180, lambda: sector(SECTORS[1])),
        f"{ZONE}/sector_lit.png": (140, 180, lambda: sector(SECTORS[0], True)),
        f"{ZONE}/rim_a.png": (400, 400, lambda: rim(0)),
        f"{ZONE}/rim_b.png": (400, 400, lambda: rim(1)),
        f"{ZONE}/rays.png": (
            260,
            260,
            lambda: '<g transform="translate(-65 -65)">' + rays_of(195, 195, 80, 128, 16) + "</g>",
        ),
        f"{ZONE}/face.png": (200, 200, pointer),
    }
    | {
        f"{ZONE}_common/icons/{name}.png": f"{ZONE}/{name}.png"
        for name in (*NAMES.values(), "WildCard", "Scatter", "Bonus")
    }
    | repeated(f"{ZONE}/blaze/%02d.png", 1, 4, [(160, 133, lambda part=part: blaze(part)) for part in range(2)]),
    files={
        "wheel.ccbi": WHEEL,
        "cell_a.ccbi": cell_layout("a"),
        "cell_b.ccbi": cell_layout("b"),
        "sparkles.ccbi": SPARKLES,
        "title.ccbi": NAME,
        "fade.ccbi": FADE,
        "reward.ccbi": REWARD,
        "welcome.ccbi": HELLO,
        "summary.ccbi": TOTAL,
        "bonus.ccbi": BONUS,
        "rays.ccbi": layout(
            "The rays of the sun turn.",
            sprite(f"{ZONE}/rays.png", scale=1.78, during=TURNS),
            size=(0, 0),
            timelines=[timeline(SHINES, 8, next=SHINES)],
        ),
        "rim.ccbi": layout(
            "The lamps of the wheel take turns.",
            sprite(f"{ZONE}/rim_a.png"),
            sprite(
                f"{ZONE}/rim_b.png", visible=False, during={SHINES: {"visible": [(0, False), (0.5, True), (1, False)]}}
            ),
            size=(0, 0),
            timelines=[timeline(SHINES, 1, next=SHINES)],
        ),
        "no_win.ccbi": layout(
            "Free spins have won nothing.",
            page(
                plate((640, 300), MIDDLE),
                sprite(f"{ZONE}/face.png", at=(568, 476)),
                title("Nothing", (568, 372), size=58),
                label("", 26, (568, 318), width=540, tag=2),
                label("Better luck next time!", 26, (568, 280), GOLD, width=540),
                label("", 20, (568, 262), tag=3, visible=False),
                menu(plate_button("BACK TO THE REELS", (568, 222), tag=1), tag=4),
                tag=1,
            ),
        ),
    },
    settings={
        "Game": {
            "SlotMachine": {
                "DevorOvovaCCB": str(WHEEL_TAG),
                "DevorOvovaSun": str(SUN),
                "DevorOvovaFace": str(FACE),
                "DevorOvovaFrame": str(FRAME),
                "TitleAnimatedCCB": str(TITLE),
                "FaceCCBTimeline": SHINES,
                "TitleCCBTimeline": SHINES,
                "LeftWinAnimationUpdateCCBTagPath": str(LEFT),
                "RightWinAnimationUpdateCCBTagPath": str(RIGHT),
                "WinUpdateCCBTimeline": "Win",
                "IconAnimatedFrameNames": Replaced(
                    {
                        name: {
                            "Background": {"Name": f"{ZONE}/blaze/%02d.png", "Frames": 4, "Rate": 8},
                            "Foreground": {"Name": f"{ZONE}/win/{name}/%02d.png", "Frames": 20, "Rate": 15},
                        }
                        for name in FILMS
                    }
                ),
            },
            "Popup": {
                "DevorOvovaNoSummary": {"InterfaceFileName": f"{ZONE}_no_win.ccbi"},
                "FreeSpinsSummary": {"AtlasDescriptorTags": ["general", ZONE]},
                "PublishCoupons": {
                    "BonusShareCouponName": "SunBonus",
                    "FreeSpinsBonusShareCouponName": "SunSpins",
                    "MegaWinPublishCouponName": "SunMegaWin",
                },
            },
            "Audio": {
                "SoundIconAnimationDict": {
                    "7 Red": f"{ZONE}_red.wav",
                    "7 Blue": f"{ZONE}_blue.wav",
                    "7 Yellow": f"{ZONE}_yellow.wav",
                    "Cherry": f"{ZONE}_cherry.wav",
                    "Bonus": "slots_scatter.wav",
                }
            },
        },
        "Bonus": {
            "ShareCheckboxTagPath": "1,1,29102,29103",
            "RoundAnimationParameters": {"WheelMaxSpeed": 1.6, "SpeedNumber": 3, "FirstRoundStartDelay": 0.6},
            "BackgroundMusicDelay": 0.1,
            "Timelines": {
                "DefaultTimeline": SHINES,
                "AppearingTimeline": APPEARS,
                "DisappearingTimeline": GOES,
                "WinningTimeline": WINS,
                "HighlightingTimeline": LIGHTS,
            },
            "TagPaths": {
                "FakeSlotMachinePlaceholder": "1",
                "BackgroundShadeCCB": "2",
                "WelcomePopupCCB": "1",
                "WelcomeSingleRoundNode": HELLO.root.path("single"),
                "WelcomeMultipleRoundsNode": HELLO.root.path("several"),
                "WelcomeRoundsAmountLabel": HELLO.root.path("count"),
                "SummaryPopupCCB": "1",
                "RewardLabel": "1,5201",
                "PlayedRounsLabel": "1,5205",
                "GameWheelModelNode": "1",
                "WheelCCB": "2",
                "WheelSunCCB": str(SUN),
                "WheelCellsNode": str(CELLS),
                "WheelFrameCCB": str(FRAME),
                "WheelFaceCCB": str(FACE),
                "TotalWinLabel": "3,1",
                "RoundsCountdownBar": "4",
                "RoundsCountdownLabel": "4,1",
                "RoundRewardLabelCCB": "5",
                "WheelCellLabelsNodeTagPath": "1",
            },
            "Audio": {
                "BonusBackgroundMusic": "Music/bonus_game.ogg",
                "BonusBackground2ndMusic": "Music/bonus_game.ogg",
                "BonusBackgroundLastMusic": "Music/free_rounds.ogg",
                "SoundEffect_Welcome": "Gift_Free_Rounds.wav",
                "SoundEffect_WelcomeStart": "button_click.wav",
                "SoundEffect_Summary": "Gift_Level_Up.wav",
                "SoundEffect_SummaryCounter": "coins.wav",
                "SoundEffect_SummaryClose": "button_click.wav",
                "SoundEffect_WheelSpin": "slots_reels.wav",
                "SoundEffect_BetterLuck": "SB_wheel_bounce.wav",
                "SoundEffect_Win": "SB_collect.wav",
                "SoundEffect_Win1": "SB_collect.wav",
                "SoundEffect_GameOver": "SB_bellring.wav",
            },
        },
    },
    sounds={
        "devorovova_sfx_MainGame_SpinStartSnd.wav": "slots_reels.wav",
        "devorovova_sfx_MainGame_winningEffect.wav": "slots_win.wav",
        "devorovova_sfx_MainGame_WinScatterSnd.wav": "Gift_Free_Rounds.wav",
        "devorovova_sfx_MainGame_Bonus_Win_icons.wav": "Gift_Free_Rounds.wav",
    }
    | {f"{ZONE}_{symbol}.wav": "slots_win.wav" for symbol in ("red", "blue", "yellow", "cherry")},
    bonus_steps=STEPS,
    weights={"Icon5": 3.6, "Icon6": 2.2, "Icon7": 1.4, "WildCard": 0.6, "Scatter": 2.5},
    server={
        "Anywhere": "Icon1",
        "Symbols": {
            "Icon7": {"PayRule": "7 Red"},
            "Icon6": {"PayRule": "7 Blue"},
            "Icon5": {"PayRule": "7 Yellow"},
            "Icon1": {"PayRule": "Cherry", "Weight": 5, "Pays": [0, 1, 4]},
            "Icon2": {"Pays": [0, 0, 8]},
            "Icon3": {"Pays": [0, 0, 14]},
            "Icon4": {"Pays": [0, 0, 25]},
        },
        "Features": {"FreeRounds": {"Rounds": 6}},
    },
    rules=(
        ("WildCard", "Stands for every symbol but those on their signs."),
        ("Bonus", "Three suns anywhere lead to the wheel, which spins for you once or several times."),
        ("Scatter", "Three pyramids anywhere bring six free spins, and all wins are doubled."),
        ("L1", "Two cherries pay wherever they stand on a line."),
    ),
)
for _name, _motif in FILMS.items():
    GAME.pictures |= repeated(
        f"{ZONE}/win/{_name}/%02d.png",
        1,
        20,
        [(160, 133, lambda motif=_motif, part=part: entrance(motif, part)) for part in range(5)],
    )
