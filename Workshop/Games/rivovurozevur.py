"""Rhino Stampede."""
import math

from classic_kit import repeated
from draw import at, rounded, shape, star, symbol, text
from game_files import Machine
from layouts import GOLD, appear, include, label, layout, node, page, plate, sprite, timeline, title
from motifs import animals, both, circle, curve, ellipse, scenery, sunbeams
from sheets import gradients
from slot_kit import Game

ZONE = "rivovurozevur"
COLORS = "#ffe27a", "#e07a1a", "#5c1a08"
INK = "#2a1206"


# ---- Animals of the savanna


def hyena():
    return animals.canine(
        ("#e8c890", "#a8804c", "#5c3c1c"), INK, pale="#f4e0b8", eyes="#d89a1a", inner="#5c3c2c", slant=4
    ) + "".join(
        circle(x, y, r, "#4a2c14", opacity=0.7)
        for x, y, r in (
            (36, 44, 4),
            (94, 44, 4),
            (28, 58, 3.4),
            (102, 58, 3.4),
            (50, 38, 3),
            (80, 38, 3),
            (31, 72, 3),
            (99, 72, 3),
        )
    )


def meerkat():
    """It stands on its mound and looks out."""
    paw = shape("M46,92 Q36,104 46,114 Q56,112 56,96 Z", "url(#coat)", INK, 3.6)
    return gradients(coat=("#fff0c8", "#dcae6c", "#94642c"), earth=("#d88a4a", "#7c3c14")) + symbol(
        shape("M40,127 Q30,96 44,72 H86 Q100,96 90,127 Z", "url(#coat)", INK, 4)
        + ellipse(65, 108, 15, 20, "#fff6dc")
        + both(paw)
        + both(ellipse(27, 42, 8, 10, "#5c3418", INK, 3.4))
        + shape(
            "M65,6 Q102,8 102,42 Q100,62 84,72 Q76,88 65,88 Q54,88 46,72 Q30,62 28,42 Q28,8 65,6 Z",
            "url(#coat)",
            INK,
            4,
        )
        + both(ellipse(47, 45, 12, 10, "#4a2a14", turn=-18))
        + animals.look("#8a5a1c", (48, 45), (82, 45), radius=7.4)
        + ellipse(65, 72, 11, 9, "#fff6dc")
        + shape("M57,63 Q65,57 73,63 Q72,71 65,72 Q58,71 57,63 Z", "#2c1a14", "#0c0604", 2.6)
        + ellipse(62, 63, 3.6, 1.6, "#fff", opacity=0.8)
        + curve("M57,77 Q65,83 73,77", INK, 3)
        + curve("M50,16 Q65,10 80,16", "#fff", 4, 0.4)
        + shape("M12,128 Q30,112 65,116 Q100,112 118,128 Z", "url(#earth)", INK, 3.4)
    )


def bird():
    """A starling in flight."""
    return gradients(
        plume=("#a8f4ff", "#2a8ae0", "#2a1a8c"), belly=("#ffc87a", "#f0701c"), wing=("#6ad8f4", "#2450c0", "#140a5c")
    ) + symbol(
        shape("M92,84 L128,112 L108,114 L106,127 L78,98 Z", "url(#wing)", INK, 4)
        + shape("M30,40 Q34,18 58,22 Q74,26 78,46 Q104,62 98,88 Q84,108 58,96 Q32,84 30,58 Z", "url(#plume)", INK, 4)
        + shape("M36,62 Q50,76 76,72 Q88,82 84,94 Q66,102 50,88 Q38,78 36,62 Z", "url(#belly)", "none", 0)
        + shape(
            "M58,56 Q92,30 104,-2 Q116,20 106,38 L118,36 Q114,58 96,66 L104,70 Q84,84 62,74 Z", "url(#wing)", INK, 4
        )
        + curve("M70,60 Q92,44 102,22 M74,68 Q94,58 106,44", "#fff", 3, 0.4)
        + shape("M32,42 L8,50 L32,56 Z", "#ffd24a", INK, 3.4)
        + circle(48, 42, 7, "#fff", INK, 2.4)
        + circle(46.5, 42, 4, "#14101c")
        + circle(48, 40, 1.6, "#fff")
    )


def tall_giraffe(lean=0):
    """As high as the reel; 160 × 400."""
    spots = "".join(
        f'<path d="M{x},{y} l12,-5 l11,8 l-3,14 l-15,3 l-9,-10 Z" fill="#a85a1e" opacity="0.9"/>'
        for x, y in (
            (66, 148),
            (84, 176),
            (60, 196),
            (82, 222),
            (58, 244),
            (86, 266),
            (58, 288),
            (90, 308),
            (62, 330),
            (96, 352),
            (44, 364),
            (74, 380),
        )
    )
    body = (
        gradients(coat=("#ffe89c", "#f0b84a", "#c07a1e"))
        + shape("M56,110 Q60,240 34,400 H132 Q112,240 104,110 Z", "url(#coat)", "#5c2a04", 5)
        + spots
        + shape("M104,112 Q118,240 138,400 L126,400 Q108,240 98,114 Z", "#8a4414", "#5c2a04", 3)
        + f'<g transform="rotate({lean} 80 150)">{at(80, 86, 1.14, animals.giraffe())}</g>'
    )
    return symbol(body)


def tall(step):
    """It wins: before the sun."""
    swing = math.sin(math.tau * step / 4)
    beams = sunbeams(80, 120, 330, 14, wide=0.16, turn=step / 4, color="#fff0a0")
    return (
        gradients(noon=("#ffe27a", "#f58a1c", "#a8380a"))
        + (
            '<clipPath id="frame"><rect width="160" height="400"/></clipPath><g clip-path="url(#frame)">'
            f'<rect width="160" height="400" fill="url(#noon)"/>{beams}{tall_giraffe(3 * swing)}</g>'
        )
        + rounded(3, 3, 154, 394, 10, "none", "url(#gold)", 6)
    )


# ---- The great rhino that fills a reel; 160 × 400


def great_rhino():
    dust = "".join(
        circle(x, y, r, "#f4c88a", "#c88a4a", 3, 0.9)
        for x, y, r in ((16, 392, 26), (56, 398, 22), (104, 398, 24), (148, 390, 26), (30, 372, 14), (134, 372, 14))
    )
    return (
        gradients(
            heat=("#fff0a8", "#f5921c", "#b83c0c", "#5c1408"),
            hide=("#dce4f4", "#94a4c4", "#4c5c80"),
            shade=("#8494b8", "#3c4c70"),
        )
        + '<rect width="160" height="400" fill="url(#heat)"/>'
        + sunbeams(80, 170, 330, 16, wide=0.14, opacity=0.4)
        + symbol(
            shape("M22,210 Q2,270 12,390 H52 L58,330 H102 L108,390 H148 Q158,270 138,210 Z", "url(#shade)", INK, 5)
            + at(80, 190, 1.2, animals.rhino())
        )
        + dust
        + text(80, 62, 48, "WILD", "url(#gold)", "#3a0a02", 12)
        + rounded(3, 3, 154, 394, 10, "none", "url(#gold)", 6)
    )


RHINO = layout(
    "The great rhino over its reel.",
    sprite(
        f"{ZONE}/great_rhino.png",
        at=(80, 200),
        during={"stampede": {"position": [(0, 80, 200), (0.15, 80, 206, "sineOut"), (0.3, 80, 200, "sineIn")]}},
    ),
    size=(160, 400),
    timelines=[timeline("stampede", 0.3)],
)


# ---- Signs


def badge(draw):
    """On the rhino that calls the great one."""
    return (
        lambda: circle(65, 65, 62, "url(#glow)")
        + draw()
        + shape(star(104, 26, 24, 11, 8), "url(#gold)", "#6b3300", 3)
        + text(104, 36, 28, "!", "#c21a1a", "#fff6c0", 4)
    )


def number(count):
    return text(70, 118, 130, str(count), "url(#gold)", "#3a0a02", 16, "Lobster Two")


WORDS = layout(
    "How many respins the stampede brings.",
    page(
        plate((620, 150), at=(320, 85)),
        title("STAMPEDE!", (400, 112), size=58),
        label("rivovurozevur_respins", 26, (400, 54)),
        sprite(f"{ZONE}/animations/stampede/1.png", at=(104, 84), name="count"),
        size=(640, 170),
        anchor=(0.5, 0.5),
        position=(320, 85),
        ignoreAnchor=False,
        scale=0,
        name="board",
        during={"Default Timeline": {"scale": [(0, 0), (0.4, 1, "backOut 2"), (1.9, 1), (2.2, 0, "sineIn")]}},
    ),
    size=(640, 170),
    timelines=[timeline("Default Timeline", 2.3)],
)


def end(words, amount):
    inside = [
        title(words, (320, 118 if amount else 85), size=46),
        amount and label("0", 54, (320, 52), color=GOLD, stroke=4, name="win"),
    ]
    return layout(
        "The end of a stampede.",
        page(
            plate((560, 170), at=(320, 85)),
            *inside,
            size=(640, 170),
            anchor=(0.5, 0.5),
            position=(320, 85),
            ignoreAnchor=False,
            scale=0,
            name="board",
            during={"Default Timeline": {"scale": [(0, 0), (0.4, 1, "backOut 2"), (3, 1), (3.3, 0, "sineIn")]}},
        ),
        size=(640, 170),
        timelines=[timeline("Default Timeline", 3.4)],
    )


WON, LOST = end("The herd has brought", True), end("The herd has passed", False)
PENDING = layout(
    "A rhino looks out over the reel that the great one fills in the next spin.",
    sprite(
        f"{ZONE}/rhino_head.png",
        at=(35, 30),
        scale=0,
        during={
            "run transformation": appear(scale=0.8),
            "Default Timeline": {"scale": [(0, 0.8), (0.3, 0, "sineIn")]},
        },
    ),
    size=(70, 60),
    timelines=[timeline("run transformation", 0.4), timeline("Default Timeline", 0.3)],
)
MAIN = layout(
    "Dust over the whole machine.",
    *(
        sprite(
            f"{ZONE}/dust.png",
            at=(x, y),
            opacity=0,
            during={
                "stampede": {
                    "position": [(0, x + 300, y), (1.6, x - 500, y + 30)],
                    "opacity": [(0, 0), (0.3, 220), (1.2, 200), (1.6, 0)],
                    "scale": [(0, 1), (1.6, 1.8)],
                }
            },
        )
        for x, y in ((300, 150), (560, 130), (820, 160), (420, 190), (700, 200))
    ),
    size=(1136, 640),
    timelines=[timeline("stampede", 1.7)],
)


SIGN = layout(
    "The sign below the reels during a stampede.",
    page(
        plate((380, 32), (190, 16)),
        label("STAMPEDE!", 22, (190, 16), GOLD),
        size=(380, 32),
        during={"stampede": {"position": [(0, 0, 0), (0.1, 3, 2), (0.2, -3, -2), (0.3, 0, 0)]}},
    ),
    size=(380, 32),
    timelines=[timeline("stampede", 0.3, next="stampede")],
)
FRONT = page(
    include(f"{ZONE}_pending.ccbi", at=(533, 500), name="BigWildUnActiveIndicatorCCB"),
    include(f"{ZONE}_dust.ccbi", at=(0, 0), name="RivovUrozevurMainNode"),
    include(f"{ZONE}_sign.ccbi", at=(378, 98), visible=False, name="RivovUrozevurLogo"),
    include(f"{ZONE}_words.ccbi", at=(248, 245), name="RivovUrozevurWordsNode"),
    include(f"{ZONE}_won.ccbi", at=(248, 245), name="RespinEndPopup"),
    include(f"{ZONE}_lost.ccbi", at=(248, 245), name="RespinEndNoWinPopup"),
    name="front",
    tag=2950,
)
NODES = {child.name: f"2950,{child.tag}" for child in FRONT.children}
NODES |= {
    "RespinCountNode": f"{NODES['RivovUrozevurWordsNode']},{WORDS.root.path('count')}",
    "RespinEndPopupWinLabel": f"{NODES['RespinEndPopup']},{WON.root.path('win')}",
}


# ---- The savanna


def acacia(x, base, size=1, mirrored=False):
    crown = "".join(
        ellipse(cx, cy, rx, ry, color)
        for cx, cy, rx, ry, color in (
            (0, -168, 104, 24, "#2c5c1a"),
            (-44, -186, 66, 22, "#3c7c24"),
            (46, -190, 62, 20, "#3c7c24"),
            (0, -204, 60, 18, "#54a034"),
            (-52, -194, 36, 8, "#7cc44a"),
            (40, -200, 34, 7, "#7cc44a"),
        )
    )
    return (
        f'<g transform="translate({x} {base}) scale({-size if mirrored else size} {size})">'
        + curve(
            "M0,0 Q-8,-60 6,-90 M6,-90 Q-14,-130 -60,-168 M6,-90 Q20,-130 62,-170 M4,-84 Q4,-130 2,-170", "#2a1206", 15
        )
        + curve("M0,0 Q-8,-60 6,-90 M6,-90 Q-14,-130 -60,-168 M6,-90 Q20,-130 62,-170", "#8a4c20", 7)
        + crown
        + "</g>"
    )


def savanna(game):
    """What the reels leave to see is at both sides."""
    return (
        scenery.sky("sunset", (568, 250))
        + scenery.mountains(
            400, ("#e89a8c", "#a85478", "#6c2c5c"), peaks=((60, 150), (250, 90), (880, 110), (1080, 170))
        )
        + scenery.hills(404, ("#f0b04a", "#c8701c", "#7c3410"), 1)
        + acacia(96, 440, 1.1)
        + acacia(1046, 436, 1.2, True)
        + acacia(330, 410, 0.5)
        + acacia(820, 410, 0.55)
        + scenery.hills(470, ("#f8c85a", "#d88424", "#8a4412"), 3)
        + at(60, 478, 0.8, animals.elephant())
        + at(1076, 480, 0.8, animals.zebra())
        + scenery.grass(560, "#e0a03a", 80)
        + scenery.grass(620, "#c8802a", 90)
    )


def dust():
    return (
        '<filter id="soft"><feGaussianBlur stdDeviation="7"/></filter><g filter="url(#soft)">'
        + "".join(
            circle(x, y, r, "#e8b878", opacity=0.75)
            for x, y, r in ((60, 90, 40), (110, 70, 48), (165, 88, 42), (90, 110, 36), (140, 112, 38))
        )
        + "</g>"
    )


def front(device):
    place = MACHINE.beside_reels(device)
    name = node(plate((360, 50), (0, 0)), title("Rhino Stampede", (0, 2), size=32), at=(512, 660))
    return [node(*FRONT.children, tag=FRONT.tag, **place), place and name]


MACHINE = Machine(draws_lines=True, tablet=(96, 186, 832, 416), front=front)
GAME = Game(
    "RivovUrozevur",
    "Rhino Stampede",
    COLORS,
    [animals.giraffe, animals.rhino, animals.leopard, meerkat, hyena, bird, animals.zebra],
    wild=animals.rhino,
    scatter=animals.elephant,
    scene=savanna,
    machine=MACHINE,
    room={"tablet": (895, 670)},
    names={"WildCard": "RivovUrozevurWild"},
    animations={"RivovUrozevurIcon11Tall": {"FramePathFormat": f"{ZONE}/tall/%02d.png", "FramesCount": 12}},
    pictures={
        f"{ZONE}/RivovUrozevurIcon11Tall.png": (160, 400, tall_giraffe),
        f"{ZONE}/great_rhino.png": (160, 400, great_rhino),
        f"{ZONE}/rhino_head.png": (90, 90, lambda: at(45, 45, 0.66, animals.rhino())),
        f"{ZONE}/RhinoExpandingIndicator.png": (130, 130, badge(animals.rhino)),
        f"{ZONE}/RhinoExpandingIndicatorWild.png": (130, 130, badge(lambda: GAME.symbols()["WildCard"]())),
        f"{ZONE}/dust.png": (220, 160, dust),
        f"{ZONE}/birds/%02d.png" % 1: (150, 150, lambda: at(75, 75, 0.8, bird())),
    }
    | {
        f"{ZONE}/animations/stampede/{count}.png": (140, 140, lambda count=count: number(count))
        for count in range(1, 6)
    }
    | {
        f"{ZONE}/multiplier_{count}.png": (
            130,
            130,
            lambda count=count: text(65, 100, 96, f"x{count}", "url(#gold)", "#3a0a02", 14, "Lobster Two"),
        )
        for count in (2, 3)
    }
    | repeated(f"{ZONE}/tall/%02d.png", 1, 12, [(160, 400, lambda step=step: tall(step)) for step in range(4)]),
    files={
        "sticky_wild_reel_animation.ccbi": RHINO,
        "pending.ccbi": PENDING,
        "dust.ccbi": MAIN,
        "sign.ccbi": SIGN,
        "words.ccbi": WORDS,
        "won.ccbi": WON,
        "lost.ccbi": LOST,
    },
    settings={
        "Game": {
            "TagPaths": NODES,
            "FirstOfManyMatrixStatesActions": ["RespinFirstAppeared"],
            "MatrixStateCompletionActions": ["WinningLinesAnimation", "UpdateWinValue"],
            "MatrixStateTransitionActions": [
                "RespinStampedeStart",
                "NextMatrixState",
                "RespinNewIconsAppear",
                "RespinStampedeStop",
            ],
            "PostLastOfManyMatrixStatesActions": ["RespinEndPopup"],
            "RoundActionsDurations": {
                "RespinStampedeStart": 1.3,
                "RespinStampedeStop": 0.4,
                "WinningLinesAnimation": 1.3,
                "RespinEndPopup": 3.4,
            },
            "RespinAnimationProperties": {
                "RespinDefaultAnimationTimelineName": "stampede",
                "RespinWordsAppearDelay": 0.3,
            },
            "StampedeBirdsAnimation": f"{ZONE}/birds/01.png",
            "MultiplierAnimationFormatString": f"{ZONE}/multiplier_%d.png",
            "LowIconAnimationProperties": {
                "LowIconScaleIncreaseNumber": 1.2,
                "LowIconScaleDecreaseHeartbeatNumber": 1.02,
                "LowIconAnimationDelay": 0.5,
                "LowIconScaleNormalDuration": 0.3,
            },
            "SlotMachine": {
                "IconBigNames": ["RivovUrozevurIcon11"],
                "IconBigStaticAnchorPoint": [(0.5, 0.5), (0.5, 0.8333), (0.5, 0.1667)],
                "LowIconNames": [f"RivovUrozevurIcon{i}" for i in range(1, 5)],
                "LowIconPayRules": [f"Icon{i}" for i in range(1, 5)],
                "IterationsToShowIconsWhileAnimatingAllLines": [0],
                "LineDrawerAllLinesBlinkStayDuration": 1.6,
                "DelayAfterSpinStartBeforeStopRoundAnimationMinimal": 0.903,
                "ReelStoppingGapInNonStoppingMode_NormalFirstReel": 0,
                "ReelStoppingGapInNonStoppingMode_NormalOtherReel": 0.35,
            },
            "Audio": {
                "sound for icon win": f"{ZONE}_line_%d.wav",
                "sound for big rhino appeared": f"{ZONE}_rhino.wav",
                "sound for big rhino announced": "SB_bellring.wav",
                "sound for big rhino indicator": "slots_scatter.wav",
                "sound for respin birds": f"{ZONE}_birds.wav",
                "sound for respin stampede": f"{ZONE}_stampede.wav",
                "sound for respin wolf": f"{ZONE}_rhino.wav",
                "sound for respin counter": "coins.wav",
            },
        }
    },
    texts={
        "rivovurozevur_stickyWildBetRestriction": "The great rhino comes for this bet",
        "rivovurozevur_respins": "respins with a great rhino",
    },
    weights={"WildCard": 3.9},
    server={
        "Symbols": {
            "WildCard": {"PayRule": "Wild"},
            "Icon11": {"Weight": 2, "Pays": [0, 0, 5, 15, 60], "PayRule": "Giraffe", "Tall": 3},
            "Icon10": {"Weight": 3.5, "Pays": [0, 0, 40, 200, 1500], "PayRule": "Rhino"},
            "Icon9": {"Weight": 5, "Pays": [0, 0, 30, 150, 800], "PayRule": "Leopard"},
            "Icon8": {"Weight": 6, "Pays": [0, 0, 25, 100, 400], "PayRule": "Meerkat"},
            "Icon7": {"PayRule": "Hyena"},
            "Icon6": {"PayRule": "Bird"},
        },
        "Features": {
            "EpicWin": {"Symbol": "Icon10"},
            "MegaWin": {"Symbol": "Icon9"},
            "BigWin": {"Symbol": "Icon8"},
            "Win": {"Symbol": "Icon7"},
            "NextWildReel": {"After": "Icon10"},
            "WalkingWild": {"In": "PaidRounds", "Symbol": "WildCard", "Chance": 0.15, "Rounds": 5},
            "MultiplierWilds": {"In": "FreeRounds", "FreeMultipliers": [2, 3], "Symbol": "Icon9"},
        },
    },
    sounds={
        f"{ZONE}_line_{i}.wav": sound
        for i, sound in enumerate(
            (
                f"{ZONE}_birds.wav",
                "slots_win.wav",
                "DB_sparkle_animation.wav",
                "slots_win.wav",
                "MoneyFlare.wav",
                "slots_win.wav",
                "slots_win.wav",
                "slots_win.wav",
            ),
            1,
        )
    }
    | {f"{ZONE}_rhino.wav": "SB_enter.wav"},
    rules=(
        (
            "WildCard",
            (
                "Stands for every symbol but the elephant. On the last reel it can start a stampede: a great rhino"
                " walks over the reels, one further with each of five respins, and is wild."
            ),
        ),
        ("Icon10", "Where the longest line of rhinos ends, a great rhino fills the reel in the next spin and is wild."),
        (
            "Scatter",
            (
                "Three elephants anywhere bring eight free spins. All wins are doubled, and wild cards multiply them"
                " once more."
            ),
        ),
    ),
)
