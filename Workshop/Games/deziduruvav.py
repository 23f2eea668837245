"""Lucky Rainbow."""
import math

from draw import at, headline, rounded, shape, star, symbol, text
from game_files import Machine
from layouts import CREAM, MIDDLE, Node, include, label, layout, node, page, pulse, sprite, stretched, timeline, title
from motifs import circle, people, scaled, scenery, treasures
from sheets import gradients
from slot_kit import Game, emblem, white

ZONE = "deziduruvav"
COLORS = "#c8ff7a", "#1c8a3c", "#06341c"


# ---- Symbols


def rainbow():
    cloud = "M{0},108 Q{1},108 {1},96 Q{1},84 {2},86 Q{3},70 {4},80 Q{5},78 {6},92 Q{7},108 {8},108 Z"
    return symbol(
        shape("M3,92 A62,62 0 0 1 127,92 H87 A22,22 0 0 0 43,92 Z", "#fff", "#2a2a5c", 5)
        + treasures.rainbow_arcs(65, 92, 58, 7)
        + "".join(
            shape(cloud.format(*(x + a for a in (10, 0, 8, 18, 30, 44, 46, 54, 44))), "#ffffff", "#2a4a7c", 4)
            for x in (-4, 78)
        )
        + treasures.sparkle((65, 16, 11), (24, 40, 8), (108, 44, 8))
    )


def pot():
    """Of gold, on its sign."""
    return gradients(ribbon=("#c8ff7a", "#1c8a3c", "#06341c")) + symbol(
        shape(star(65, 60, 63, 48, 18), "url(#gold)", "#5d2a04", 4)
        + circle(65, 60, 45, "#fff6d0", "#5d2a04", 3)
        + at(65, 54, 0.72, treasures.pot_of_gold())
        + shape("M2,88 H128 L120,105 L128,122 H2 L10,105 Z", "url(#ribbon)", "#03200c", 4)
        + text(65, 114, 25, "POT PAYS", "url(#gold)", "#03200c", 6)
    )


class PotGame(Game):
    """Its wild cards show what they multiply by."""

    def symbols(self):
        multiplied = {
            f"WildCardX{number}": lambda number=number: emblem(self, self.wild, "WILD")
            + text(65, 78, 58 if number < 10 else 50, f"X{number}", "#fffbe8", "#3a0a02", 13)
            for number in (2, 3, 10)
        }
        return super().symbols() | multiplied | {"Cashback": pot}

    def moving(self):
        return super().moving() + ["WildCardX2", "WildCardX3", "WildCardX10", "Cashback"]


# ---- The scene


def mushroom(x, y, size, cap="#f0283c"):
    return (
        f'<g transform="translate({x} {y}) scale({size})">'
        + shape("M-12,0 Q-8,-30 -12,-44 H12 Q8,-30 12,0 Z", "#fff4dc", "#3a1a14", 4)
        + shape("M-40,-40 Q-36,-84 0,-86 Q36,-84 40,-40 Q0,-28 -40,-40 Z", cap, "#3a1a14", 4)
        + "".join(circle(a, b, r, "#fff") for a, b, r in ((-18, -58, 7), (4, -70, 8), (22, -54, 6)))
        + "</g>"
    )


def glen(game):
    """Both ends of the rainbow lie beside the reels."""
    return (
        scenery.sky("day", (568, 90))
        + scenery.clouds()
        + scenery.hills(330, ("#a8dcb4", "#6cb894"), 0.6)
        + treasures.rainbow_arcs(568, 470, 520, 21, 0.85)
        + scenery.hills(400, ("#b8ec7a", "#5cb444"), 2.2)
        + scenery.tree(30, 470, 260)
        + scenery.tree(1110, 470, 250)
        + scenery.hills(470, ("#a4e45c", "#3c9c34", "#1c6c2c"), 4, 14)
        + at(98, 452, 1.0, treasures.pot_of_gold())
        + at(1044, 452, 1.0, treasures.pot_of_gold())
        + mushroom(180, 516, 0.7)
        + mushroom(948, 520, 0.7, "#ff9a1c")
        + mushroom(1100, 530, 0.6)
        + scenery.grass(520, flowers=("#fff", "#ffe27a", "#ff8cc4"))
    )


# ---- The sign with the player's coins, and the game's own


def sign():
    """The coins are written into its window."""
    bulbs = "".join(circle(x, y, 4, "url(#bulbOn)", "#7c4413", 1.5) for x in range(80, 424, 19) for y in (7, 53))
    return (
        gradients(board=COLORS)
        + rounded(30, 3, 407, 54, 18, "url(#board)", "#03200c", 5)
        + rounded(33, 6, 401, 48, 15, "none", "url(#gold)", 3)
        + rounded(84, 13, 338, 34, 12, "#04180c", "url(#gold)", 3)
        + bulbs
        + at(38, 30, 0.56, treasures.pot_of_gold())
    )


SHINE = "Coins Timeline"
SIGN = layout(
    "How much is in the player's pot.",
    sprite(f"{ZONE}/sign.png", at=(220, 30)),
    sprite(
        "glow.png",
        at=(38, 34),
        scale=0,
        during={SHINE: {"scale": [(0, 0), (0.4, 1.1, "sineOut"), (1.2, 0, "sineIn")], "rotation": [(0, 0), (1.2, 90)]}},
    ),
    node(label("0", 29, (253, 30), CREAM, stroke=3, outline="#03200c", name="amount"), name="value"),
    node(label("Your pot of gold", 26, (253, 31), "#c8ff7a", stroke=3, outline="#03200c"), name="title", visible=False),
    size=(440, 60),
    timelines=[timeline(SHINE, 1.2)],
)


def logo(picture, size, glints):
    during = {"Logo Timeline": pulse(3, by=1.05)}
    return layout(
        "The game's name.",
        sprite(f"{ZONE}/{picture}.png", at=(size[0] / 2, size[1] / 2), during=during),
        *(
            sprite(
                "glow.png",
                at=place,
                scale=0,
                during={"Logo Timeline": {"scale": [(0, 0), (start, 0), (start + 0.3, 0.9), (start + 0.6, 0), (3, 0)]}},
            )
            for start, place in glints
        ),
        size=size,
        timelines=[timeline("Logo Timeline", 3, next="Logo Timeline")],
    )


def name_board(game):
    """160 × 230, beside the reels."""
    return symbol(
        "".join(
            headline(80, 148 + i * 36, 35, word, "#03200c", 14, "#03200c", 5)
            for i, word in enumerate(game.title.split())
        )
    ) + at(80, 62, 0.9, people.leprechaun())


MIST, LOGO, BAR = 460, 32, 10
PHONE, TABLET = (200, 130, 760, 363), (92, 140, 840, 401)


def front(device):
    box = PHONE if device == "phone" else TABLET
    place, logo_place = ((580, 540), (86, 436)) if device == "phone" else ((744, 626), (282, 626))
    return [
        Node("Layer", Node("ColorLayer", size=box[2:]), tag=MIST, size=box[2:], position=box[:2], visible=False),
        include(
            f"{ZONE}_sign.ccbi",
            place,
            tag=BAR,
            anchor=(0.5, 0.5),
            ignoreAnchor=False,
            scale=0.9 if device == "phone" else 1,
        ),
        include(f"{ZONE}_logo_{device}.ccbi", logo_place, tag=LOGO, anchor=(0.5, 0.5), ignoreAnchor=False),
    ]


# ---- The pot pays

OPENS = {
    "Default Timeline": {
        "scale": [
            (0, 0.2),
            (0.5, 1, "backOut 2"),
            (1.5, 1.07, "sineInOut"),
            (2.5, 1, "sineInOut"),
            (3.5, 1.07, "sineInOut"),
            (4.5, 1, "sineInOut"),
            (6, 1.04, "sineInOut"),
        ]
    }
}


def fountain(number):
    """A coin that flies out of the pot again and again."""
    angle, start = math.pi * (0.18 + 0.64 * (number * 5 % 12) / 11), 0.5 + number * 0.13
    x, y = 568 + 420 * math.cos(angle), 330 + 260 * math.sin(angle)
    keys = {"position": [(0, 568, 300)], "opacity": [(0, 0)], "rotation": [(0, 0), (6, 720)]}
    while start < 4.7:
        keys["position"] += [
            (start, 568, 300),
            (start + 0.7, x, y, "out 2"),
            (start + 1.2, x + (x - 568) * 0.3, y - 160, "in 2"),
            (start + 1.21, 568, 300),
        ]
        keys["opacity"] += [(start, 0), (start + 0.05, 255), (start + 0.95, 255), (start + 1.2, 0)]
        start += 1.7
    return sprite("coin.png", at=(568, 300), opacity=0, during={"Default Timeline": keys})


POPUP = layout(
    "The pot pays the player's coins.",
    page(
        sprite("rays.png", MIDDLE, scale=2.8, during={"Default Timeline": {"rotation": [(0, 0), (6, 180)]}}),
        sprite("glow.png", MIDDLE, scale=(10, 7)),
        *(fountain(number) for number in range(12)),
        sprite(f"{ZONE}/pot.png", at=(568, 290), during=OPENS),
        title("Your pot of gold!", at=(568, 510), size=96, stroke=7, outline="#03200c", during=OPENS),
        stretched("plate.png", (28, 27, 28, 27), (560, 96), (568, 130)),
        label("0", 58, (568, 130), CREAM, stroke=4, width=520, name="amount"),
        tag=1,
    ),
    timelines=[timeline("Default Timeline", 6)],
)

GAME = PotGame(
    "DezidurUvav",
    "Lucky Rainbow",
    COLORS,
    [people.leprechaun, treasures.harp, treasures.green_hat, treasures.horseshoe, treasures.coins],
    wild=treasures.clover,
    scatter=rainbow,
    scene=glen,
    icon=people.leprechaun,
    room={"phone": (1130, 655)},
    machine=Machine(
        box=PHONE,
        tablet=TABLET,
        front=front,
        reel_tags=(1, 2),
        info_at={"phone": (580, 540), "tablet": (282, 626)},
        info=lambda device: [include(f"{ZONE}_clover.ccbi", (396, 540) if device == "phone" else (98, 626), tag=21)],
    ),
    pictures={
        f"{ZONE}/sign.png": (440, 60, sign),
        f"{ZONE}/emblem.png": (160, 230, lambda: name_board(GAME)),
        f"{ZONE}/clover.png": (52, 52, lambda: scaled(0.4, treasures.clover())),
        f"{ZONE}/pot.png": (260, 260, lambda: scaled(2, treasures.pot_of_gold())),
    }
    | {
        f"{ZONE}/flash/{part + 1:02}.png": (
            65,
            65,
            lambda part=part: f'<g opacity="{1 - part / 7:.2f}">{white(rainbow)}</g>',
        )
        for part in range(8)
    },
    files={
        "sign.ccbi": SIGN,
        "popup.ccbi": POPUP,
        "logo_tablet.ccbi": logo("title", (480, 90), [(0.4, (90, 66)), (1.2, (290, 70)), (2, (400, 40))]),
        "logo_phone.ccbi": logo("emblem", (160, 230), [(0.4, (50, 200)), (1.2, (120, 90)), (2, (40, 50))]),
        "clover.ccbi": layout(
            "Turns whenever a free spin begins.",
            sprite(
                f"{ZONE}/clover.png",
                during={
                    "Update": {"rotation": [(0, 0), (0.8, 360, "sineInOut")], "scale": [(0, 1), (0.4, 1.4), (0.8, 1)]}
                },
            ),
            size=(0, 0),
            timelines=[timeline("Update", 0.8)],
        ),
    },
    settings={
        "Game": {
            "TournamentBar": {"RoomForBoth": 1.9},
            "LogoCCB": str(LOGO),
            "LogoNodeTag": LOGO,
            "MistLayerTag": MIST,
            "Timelines": {"PlayingLogoTimeline": "Logo Timeline", "UpdateScatterInfoTimeline": "Update"},
            "SlotMachine": {
                "GoingCrazyBackgroundData": "slots/suspense.png",
                "GoingCrazyActivatingPayRules": ["Scatter", "Cashback"],
                "ScatterLotteryAppearingData": f"frames:8, frameRate:20 @ size:(115*115) @{ZONE}/flash/%02d.png",
            },
            "Features": {
                "Cashback": {
                    "CashbackIconName": "DezidurUvavCashback",
                    "PlayingCashbackBarTimeline": SHINE,
                    "MaxLengthForCashbackValue": 9,
                    "TagPaths": {
                        "CashbackBarCCB": str(BAR),
                        "CashbackNode": str(BAR),
                        "AccumulatedCashbackLabel": f'{BAR},{SIGN.root.path("amount")}',
                        "CashbackTitleNode": f'{BAR},{SIGN.root.path("title")}',
                        "CashbackValueNode": f'{BAR},{SIGN.root.path("value")}',
                    },
                }
            },
            "Popup": {
                "Cashback": {
                    "ccbFileName": f"{ZONE}_popup.ccbi",
                    "AtlasDescriptorTags": ["general", ZONE],
                    "IncreaseNumberAnimationDuration": 3,
                    "IncreaseNumberAnimationDelay": 0.4,
                    "SoundFileName": "Gift_Level_Up.wav",
                    "WinAmountLabelTagPath": POPUP.root.path("amount"),
                },
                "PublishCoupons": {
                    "MegawinPublishCouponName": "RainbowMegawin",
                    "JackpotPublishCouponName": "RainbowPot",
                    "RescatterPublishCouponName": "RainbowRescatter",
                },
            },
            "Audio": {
                "sound for loop reel": "slots_reels.wav",
                "sound for icon win": "slots_win.wav",
                "sound for wild card appeared": "DB_sparkle_animation.wav",
                "sound for cashback icon appeared": "slots_scatter.wav",
                "sound for scatter summary popup close": "button_click.wav",
                "sound for scatter welcome popup close": "DB_day_chosen.wav",
            },
        }
    },
    weights={"WildCard": 1},
    server={
        "Symbols": {"Cashback": {"Weight": 2, "Needed": 3, "Feature": "Cashback"}, "WildCard": {"Weight": 1.5}},
        "Memory": {"CrossRoundWinValue": 25000},
        "Features": {
            "Cashback": {"Share": 3, "Symbols": 3},
            "MultiplierWilds": {"Multipliers": [2, 2, 3], "FreeMultipliers": [2, 3, 3, 10], "Symbol": "Icon7"},
        },
    },
    rules=(
        (
            "WildCardX3",
            (
                "Stands for every symbol but the rainbow and the pot, and multiplies the win by 2 or 3, in free spins"
                " also by 10."
            ),
        ),
        ("Scatter", "Three rainbows anywhere bring eight free spins, and all wins are doubled."),
        ("Cashback", "A part of each bet goes into your own pot of gold. Three pots on the reels pay it out."),
    ),
)
