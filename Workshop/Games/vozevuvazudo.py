"""Open Sesame: Ali Baba's cave."""
import math

from bonus_stages import formula_keys
from classic_kit import ClassicGame, film, repeated
from control_bars import AUTOPLAY, autoplay_panel, bar_with, opening_bar
from draw import at, rounded, shape, star, symbol, text
from game_files import Machine, option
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
    title,
    welcome,
)
from motifs import around, circle, curve, ellipse, people, scenery, shine, treasures
from sheets import alone, gradients
from sticky_reels import glow

ZONE = "vozevuvazudo"
INK = "#2c1006"
COLORS = "#ffe9a0", "#1c8c94", "#06303c"


# ---- Who is in the tale


def ali_baba():
    return people.person(
        lady=False,
        skin="tanned",
        hair="short",
        color="black",
        eyes="#3c8c4a",
        wears="vest",
        cloth=("#ffd08a", "#e0701c", "#7c2c04"),
        edge="#3c1402",
        hat="turban",
        felt=("#ffffff", "#ffe0a0", "#e09a3c"),
        mouth="grin",
        brows=("bold", "raised"),
        turn=0.5,
        tilt=-4,
    )


def young_woman():
    return people.person(
        skin="tanned",
        hair="long",
        color="black",
        eyes="#1c94b8",
        wears="gown",
        cloth=("#a0fff0", "#1cb8a8", "#04605c"),
        edge="#043c3c",
        hat="tiara",
        necklace="redBall",
        earrings="gold",
        lips=("#ff7a8c", "#d8304c", "#7c0c20"),
        turn=-0.5,
        tilt=4,
    )


def sultan():
    return people.person(
        lady=False,
        skin="tanned",
        face="round",
        hair="bald",
        color="white",
        eyes="#5c3a14",
        wears="ermine",
        cloth=("#a8b8ff", "#3c4cd0", "#10186c"),
        edge="#080c3c",
        hat="turban",
        felt=("#ffd0e8", "#e83c8c", "#84084c"),
        beard="full",
        moustache="long",
        old=True,
        brows="kind",
    )


def vizier():
    return people.person(
        lady=False,
        skin="green",
        hair="bald",
        color="black",
        eyes="#e0a01c",
        face="long",
        wears="cloak",
        cloth=("#a86ce0", "#4c1c8c", "#1c0640"),
        edge="#0c0220",
        hat="turban",
        felt=("#8c7ab8", "#3c2468", "#140630"),
        beard="goatee",
        moustache="long",
        brows="stern",
        mouth="smirk",
        lids="sly",
        blush=False,
    )


def merchant_woman():
    return people.person(
        skin="brown",
        face="round",
        hair="bun",
        color="white",
        eyes="#4a7a3c",
        wears="blouse",
        cloth=("#ffc8a0", "#d8582c", "#741c08"),
        edge="#3c0c04",
        hat="hood",
        felt=("#ffe08a", "#d89a1c", "#7c4c04"),
        earrings="gold",
        mouth="smile",
        old=True,
        tilt=3,
    )


# ---- The cave


def rock(side):
    """Beside the reels, at the left edge."""
    body = (
        shape(
            "M-10,0 H150 Q118,60 138,120 Q96,180 124,250 Q92,320 118,400 Q84,470 140,540 Q150,600 170,650 H-10 Z",
            "url(#stone)",
            INK,
            6,
        )
        + curve("M60,20 Q40,80 70,130 M30,180 Q64,220 36,280 M84,300 Q50,350 70,400", INK, 5, 0.35)
        + curve("M134,40 Q112,80 126,116 M112,190 Q104,220 114,244", "#ffe0a8", 6, 0.55)
    )
    return f'<g transform="translate({0 if side < 0 else 1136} 0) scale({-side} 1)">{body}</g>'


def cave(game=None):
    """Its mouth stands open to the desert at night; what the thieves have left lies in front."""
    return (
        gradients(stone=("#d8946c", "#8c4c3c", "#3c1824"), sand=("#ffd88a", "#d8903c", "#7c401c"))
        + alone(scenery.sky("dusk", (568, 120)))
        + alone(scenery.hills(420, ("#f0a85c", "#a8502c"), 1, 16))
        + rock(-1)
        + rock(1)
        + shape("M-10,560 Q200,500 420,556 Q700,600 860,540 Q1000,500 1150,556 V650 H-10 Z", "url(#sand)", INK, 5)
        + "".join(
            at(x, y, size, draw())
            for x, y, size, draw in (
                (66, 490, 0.92, treasures.coins),
                (50, 250, 0.66, treasures.lamp),
                (1074, 492, 0.92, treasures.chest),
                (1084, 240, 0.7, lambda: jar(False)),
                (150, 548, 0.5, treasures.ruby),
                (990, 552, 0.5, treasures.emerald),
            )
        )
    )


def hall():
    """Full of gold."""

    def heap(x, y, width):
        return shape(
            (
                f"M{x - width},{y} Q{x - width * 0.5:.0f},{y - width * 0.62:.0f} {x},{y - width * 0.6:.0f}"
                f" Q{x + width * 0.5:.0f},{y - width * 0.62:.0f} {x + width},{y} Z"
            ),
            "url(#gold)",
            "#7a3c04",
            4,
        ) + "".join(
            ellipse(
                x + (i * 37 % (width * 1.3) - width * 0.65),
                y - 8 - i * 23 % (width * 0.42),
                12,
                5,
                "#ffe27a",
                "#a85c08",
                2,
            )
            for i in range(width // 4)
        )

    pillars = "".join(
        shape(f"M{x - 44},-10 Q{x - 22},200 {x - 34},480 H{x + 34} Q{x + 20},220 {x + 50},-10 Z", "url(#stone)", INK, 5)
        for x in (60, 300, 836, 1076)
    )
    light = (
        '<radialGradient id="shaft" cx="0.5" cy="0.3" r="0.6"><stop offset="0" stop-color="#ffe9a0"'
        ' stop-opacity="0.75"/><stop offset="1" stop-color="#ffb040" stop-opacity="0"/></radialGradient>'
        '<rect width="1136" height="640" fill="url(#shaft)"/>'
    )
    return (
        gradients(stone=("#9c6480", "#5c3058", "#241030"), wall=("#4c2450", "#7c3c5c", "#c8703c"))
        + '<rect width="1136" height="640" fill="url(#wall)"/>'
        + pillars
        + light
        + heap(120, 520, 210)
        + heap(1010, 520, 220)
        + heap(568, 500, 190)
        + '<path d="M0,500 Q300,470 568,496 T1136,492 V640 H0 Z" fill="#5c2c1c"/>'
        + heap(330, 650, 170)
        + heap(800, 650, 190)
        + at(64, 560, 0.8, treasures.coins())
        + at(1080, 566, 0.8, treasures.necklace())
    )


# ---- Around the reels


def chain(turn):
    """From two corners of the wild card towards its middle, of 192 × 185."""
    return "".join(
        f'<g transform="translate(96 92) rotate({turn}) translate({x} 0)"><ellipse rx="12" ry="8" fill="none"'
        f' stroke="{INK}" stroke-width="8"/><ellipse rx="12" ry="8" fill="none" stroke="url(#gold)"'
        ' stroke-width="4.6"/></g>'
        for x in ((-118, -100, -82, -64, 106, 122) if turn > 0 else (-122, -106, 64, 82, 100, 118))
    )


def chained(step):
    """With a lock; the light on the links runs with the step."""
    lock = (
        '<g transform="translate(96 20) scale(0.8) translate(-96 -100)">'
        + curve("M82,84 V72 Q96,54 110,72 V84", INK, 14)
        + curve("M82,84 V72 Q96,54 110,72 V84", "#ffe27a", 6)
        + rounded(72, 84, 48, 40, 8, "url(#gold)", INK, 5)
        + circle(96, 101, 5, INK)
        + rounded(94, 102, 4, 12, 1, INK)
        + "</g>"
    )
    x, y = ((14, 18), (36, 38), (158, 36), (178, 18), (14, 168))[step]
    return chain(42) + chain(-42) + lock + f'<path d="{star(x, y, 18, 4, 4)}" fill="#fff"/>'


def lamps(turn):
    """Around a winning cell, at half of 226 × 213; the cell is 30 smaller at each side."""
    places = [(15 + i * 83 / 6, y) for i in range(7) for y in (15, 92)] + [
        (x, 15 + i * 77 / 5) for i in range(1, 5) for x in (15, 98)
    ]
    order = sorted(places, key=lambda place: math.atan2(place[1] - 53, place[0] - 56))
    return (
        '<filter id="soft"><feGaussianBlur stdDeviation="4"/></filter><rect x="15" y="15" width="83" height="77" rx="8"'
        ' fill="none" stroke="#ffb020" stroke-width="9" filter="url(#soft)"/>'
        + rounded(15, 15, 83, 77, 8, "none", INK, 6)
        + rounded(15, 15, 83, 77, 8, "none", "url(#gold)", 3.4)
        + "".join(
            (
                circle(x, y, 8, "url(#glow)") + circle(x, y, 3.6, "#fffbe0", "#a85c08", 1)
                if i % 4 == turn
                else circle(x, y, 2.8, "#d8801c", INK, 1)
            )
            for i, (x, y) in enumerate(order)
        )
    )


def burst(part):
    """Light over a symbol that has landed; 165 × 154."""
    size, faint = 24 + 52 * part, 1 - abs(2 * part - 0.7) / 1.4
    return (
        f'<g opacity="{max(0, faint):.2f}"><ellipse cx="82" cy="77" rx="{size:.0f}" ry="{size * 0.94:.0f}"'
        ' fill="url(#glow)"/>'
        + "".join(
            f'<path d="{star(x, y, 15, 3, 4)}" fill="#fff"/>' for x, y in around(82, 77, (size, size * 0.9), 8, part)
        )
        + "</g>"
    )


def numbers(first, lit):
    """Coins with the lines' numbers, of which one after the other lights up; 48 × 420."""
    return "".join(
        (circle(24, 21 + i * 42, 23, "url(#glow)") if i == lit else "")
        + circle(24, 21 + i * 42, 17, "url(#gold)" if i == lit else "url(#darkGold)", INK, 3)
        + text(24, 27 + i * 42, 17, first + i, "#fff" if i == lit else "#ffe0a0", INK, 4)
        for i in range(10)
    )


def number_films():
    return {
        name: picture
        for form, first, order in (("backgroundNumberLR", 1, range(10)), ("backgroundNumberRL", 11, range(9, -1, -1)))
        for name, picture in repeated(
            f"{ZONE}/{form}/%04d.png",
            1,
            50,
            [(48, 420, lambda first=first, lit=lit: numbers(first, lit)) for lit in order],
        ).items()
    }


NUMBERS_LEFT, NUMBERS_RIGHT = 231, 232


def control_bar(device):
    """On phones it has the numbers at the right of the reels; on tablets a button turns over and becomes the panel."""
    return (
        bar_with(sprite(f"{ZONE}/backgroundNumberRL/0001.png", (1030, 336), scale=0.88, tag=NUMBERS_RIGHT))
        if device == "phone"
        else include(f"{ZONE}_control_bar.ccbi")
    )


def behind(device):
    """On tablets the reels leave no room for numbers."""
    return [sprite(f"{ZONE}/backgroundNumberLR/0001.png", at=(100, 336), tag=NUMBERS_LEFT)] if device == "phone" else []


# ---- The bonus game: four chambers, each behind the other


def jar(is_broken):
    """One of the thieves may sit in it."""
    body = (
        shape(
            "M42,18 H88 Q92,30 82,38 Q118,58 110,92 Q100,122 65,124 Q30,122 20,92 Q12,58 48,38 Q38,30 42,18 Z",
            "url(#clay)",
            INK,
            4.6,
        )
        + curve("M24,72 Q65,88 106,72 M22,88 Q65,104 108,88", "#ffe0a0", 4)
        + rounded(38, 10, 54, 12, 5, "url(#clay)", INK, 4)
        + shine(40, 62, 6, 14, 20)
    )
    shards = shape(
        "M20,92 L34,70 L46,88 L60,62 L74,90 L92,68 L110,92 Q100,122 65,124 Q30,122 20,92 Z", "url(#clay)", INK, 4.6
    ) + curve("M26,104 Q65,114 104,104", "#ffe0a0", 4)
    return gradients(clay=("#ffb88a", "#c8603c", "#6c2418")) + symbol(shards if is_broken else body)


def open_chest():
    return gradients(wood=("#e09a54", "#a0561c", "#582a0a")) + symbol(
        shape("M12,60 L24,8 H106 L118,60 Z", "#3c1804", INK, 4.4)
        + ellipse(65, 54, 58, 34, "url(#glow)")
        + "".join(
            ellipse(x, y, 15, 7, "url(#gold)", "#5d2a04", 2.6)
            for x, y in ((34, 58), (96, 58), (52, 50), (80, 50), (65, 42), (65, 57))
        )
        + rounded(8, 62, 114, 58, 6, "url(#wood)", INK, 4.4)
        + "".join(rounded(x, 62, 15, 58, 2, "url(#gold)", "#5d2a04", 3) for x in (24, 91))
        + rounded(50, 60, 30, 26, 6, "url(#gold)", "#5d2a04", 3.4)
    )


def door(is_open):
    """Of the last chamber."""
    arch = "M20,124 V60 Q20,8 65,6 Q110,8 110,60 V124 Z"
    inside = (
        shape(arch, "#3c1804", INK, 5)
        + ellipse(65, 84, 44, 46, "url(#glow)")
        + f'<path d="{star(65, 78, 30, 9, 8)}" fill="#fff6c0"/>'
    )
    closed = (
        shape(arch, "url(#leaf)", INK, 5)
        + curve("M65,8 V122", INK, 4)
        + "".join(
            f'<path d="{star(x, y, 11, 5, 8)}" fill="url(#gold)" stroke="{INK}" stroke-width="2"/>'
            for x in (44, 86)
            for y in (52, 98)
        )
        + circle(57, 78, 5, "url(#gold)", INK, 2)
        + circle(73, 78, 5, "url(#gold)", INK, 2)
    )
    return gradients(leaf=("#8cf0e0", "#1c8c94", "#06404c")) + symbol(inside if is_open else closed)


def faint(draw):
    return f'<g opacity="0.45">{draw()}</g>'


def pressed(draw):
    return f'<g transform="translate(4 5) scale(0.94)">{alone(draw())}</g>'


def row(count, y, apart, middle=568):
    return [(middle + (i - (count - 1) / 2) * apart, y) for i in range(count)]


# What lies in a chamber, where, how many may be opened, and what they hold.
CHAMBERS = [
    ("chest", "Open the chests!", row(4, 384, 176) + row(4, 212, 176), 3, [5, 10, 15, 20, 25, 30]),
    ("jar", "Who sits in the jars?", row(4, 384, 176) + row(3, 212, 176), 3, [20, 25, 30, 40, 50]),
    ("lamp", "Rub the lamps!", row(3, 384, 200) + row(3, 212, 200), 2, [40, 50, 75, 100]),
    ("door", "The last doors!", row(5, 300, 158), 2, [100, 150, 200, 300, 500]),
]
SELECTED, UNSELECTED, FOUND_SCROLL, OPENS = (
    "Selected Reward Timeline",
    "Unselected Reward Timeline",
    "Scroll Reward Timeline",
    "Animation Timeline",
)
SCROLL, SCROLL_PLACE = 190, 180


def steps():
    """First a chamber's lives, then what is in it."""
    found, number = [], 1
    for stage, (_, _, places, lives, prizes) in enumerate(CHAMBERS):
        options = [("Multiplier", value) for value in prizes] + [("LevelUp", 0)] * (len(places) - len(prizes))
        for step in ([("Selection", lives)], options):
            found.append({"Decision": "Stage", "Options": [option(number + i, *one) for i, one in enumerate(step)]})
            number += len(step)
    return found


def chamber(stage):
    picture, heading, places, _, _ = CHAMBERS[stage]
    found = [
        title(heading, (568, 486), size=44),
        menu(*(button(f"{ZONE}/{picture}", place, states=("pressed", "disabled")) for place in places), tag=101),
    ]
    if stage == 0:
        found.append(node(*(sprite(f"{ZONE}/chest_open.png", place, visible=False) for place in places), tag=104))
    return layout(
        f"{heading}",
        *found,
        node(*(include(f"{ZONE}_bonus_spark.ccbi", place) for place in places), tag=103),
        node(*(include(f"{ZONE}_bonus_reward.ccbi", place) for place in places), tag=102),
    )


def chamber_place(stage):
    """The next one comes from the right."""
    moves = {}
    if stage + 1 < len(CHAMBERS):
        moves[f"Stage Transition {stage + 1}-{stage + 2} Timeline"] = {
            "position": [(0, 0, 0), (0.9, -1400, 0, "inOut 2")]
        }
    if stage > 0:
        moves[f"Stage Transition {stage}-{stage + 1} Timeline"] = {"position": [(0, 1400, 0), (0.9, 0, 0, "inOut 2")]}
    return page(page(tag=10 * stage + 202), tag=10 * stage + 201, position=(0, 0), during=moves)


PLACES = layout(
    "The cave, with places for its chambers and popups.",
    sprite(f"{ZONE}_hall.png", MIDDLE, scale=1.25),
    *(chamber_place(stage) for stage in range(len(CHAMBERS))),
    page(page(tag=302), tag=301),
    sprite(f"{ZONE}/scroll_small.png", (856, 42), opacity=80, tag=SCROLL_PLACE),
    sprite(f"{ZONE}/scroll_small.png", (856, 42), tag=SCROLL),
    page(page(tag=402), tag=401),
    page(page(tag=502), tag=501),
    timelines=[timeline(f"Stage Transition {stage}-{stage + 1} Timeline", 0.9) for stage in range(1, len(CHAMBERS))],
)
HUD = layout(
    "Picks and win.",
    plate((200, 56), (290, 42)),
    label("PICKS", 20, (246, 42), "#dcc8ff"),
    label(None, 32, (334, 42), CREAM, tag=170),
    plate((340, 64), (600, 42)),
    label("WIN", 20, (478, 42), "#dcc8ff"),
    label(None, 60, (620, 42), CREAM, stroke=5, tag=160),
)
REWARD = layout(
    "What a pick has brought.",
    label(
        None,
        38,
        (0, 0),
        CREAM,
        stroke=5,
        scale=0,
        tag=150,
        during={
            SELECTED: {"scale": [(0, 0), (0.3, 1.25, "backOut 2"), (0.6, 1)]},
            UNSELECTED: {"scale": [(0, 0), (0.3, 0.7)], "opacity": [(0, 150)]},
        },
    ),
    sprite(
        f"{ZONE}/scroll.png",
        (0, 0),
        scale=0,
        tag=130,
        during={FOUND_SCROLL: {"scale": [(0, 0), (0.4, 1.1, "backOut 2"), (0.8, 1), (0.9, 0)]}},
    ),
    size=(0, 0),
    timelines=[timeline(SELECTED, 0.9), timeline(UNSELECTED, 1.6), timeline(FOUND_SCROLL, 0.9)],
)
SPARK = layout(
    "It opens in a light.",
    sprite("glow.png", (0, 0), scale=0, during={OPENS: {"scale": [(0, 0), (0.2, 1.1), (0.6, 0)]}}),
    size=(0, 0),
    timelines=[timeline(OPENS, 0.6)],
)


def popup(about, shown):
    """The shared one, with its buttons where this game looks for them."""
    shown.children[-1].tag = 101
    return layout(about + "", *shown.children)


SOUNDS = {
    "sfx_iconAlibaba": "slots_win",
    "sfx_iconOld_Guy_With_Stone": "MoneyFlare",
    "sfx_iconOld_Lady": "coins",
    "sfx_iconPrincess": "QZ_congrats",
    "sfx_iconWizard": "SB_electric",
    "sfx_stickyWild_Fly_To_Middle": "SB_startspin",
    "sfx_stiskyWild_Spin": "cards_scratched",
    "sfx_bonusgameScrollAndCave": "slots_reels",
    "sfx_bonusSummary": "Gift_Level_Up",
    "sfx_bonusgameSelect_Scroll": "Gift_Free_Rounds",
    "sfx_Bonus_Choose_Item": "coins",
}
PEOPLE = {
    "Icon1": ("Prince", "Ali Baba"),
    "Icon2": ("Princess", "Young Woman"),
    "Icon3": ("Sultan", "Sultan"),
    "Icon4": ("Wazir", "Evil Magician"),
    "Icon5": ("Grandma", "Merchant Woman"),
}
ITEMS = {
    "chest": (treasures.chest, lambda: faint(treasures.chest)),
    "jar": (lambda: jar(False), lambda: jar(True)),
    "lamp": (treasures.lamp, lambda: faint(treasures.lamp)),
    "door": (lambda: door(False), lambda: door(True)),
}
MUSIC = f"{ZONE}_music_Bonus_Music.mp3"

GAME = ClassicGame(
    "VozevuvAzudo",
    "Open Sesame",
    COLORS,
    [ali_baba, young_woman, sultan, vizier, merchant_woman],
    zone=ZONE,
    icon_size=(165, 154),
    cell=(165, 154),
    letters=5,
    is_best_first=True,
    films={name: (f"icon{person}/%04d.png", 1, 50) for name, (person, _) in PEOPLE.items()}
    | {
        "WildCard": ("iconWild/%04d.png", 1, 50),
        "Bonus": ("iconiconBonus/%04d.png", 1, 55),
        "Scatter": ("iconFreeSpins/%04d.png", 1, 50),
    },
    wild=treasures.key,
    scatter=treasures.lamp,
    bonus=treasures.chest,
    scene=cave,
    icon=ali_baba,
    backgrounds={"hall": hall},
    machine=Machine(
        box=(152, 105, 825, 462),
        tablet=(96, 128, 835, 462),
        icon_size=(165, 154),
        draws_lines=True,
        behind=behind,
        bar=control_bar,
    ),
    pictures={f"{ZONE}/chain/{step + 1:04}.png": (192, 185, lambda step=step: chained(step)) for step in range(5)}
    | repeated(f"{ZONE}/iconStopping/%04d.png", 0, 15, [(165, 154, lambda i=i: burst(i / 7)) for i in range(8)])
    | repeated(f"{ZONE}/iconHIghtlight/%04d.png", 1, 17, [(113, 107, lambda i=i: lamps(i)) for i in range(4)])
    | repeated(
        f"{ZONE}/goingCrazyReel/%04d.png",
        1,
        29,
        [(160, 308, lambda i=i: glow((160, 308), (86, 235), "#ffb820", i)) for i in range(4)],
    )
    | number_films()
    | {
        f"{ZONE}/{name}{ending}.png": (130, 130, draw)
        for name, (closed, opened) in ITEMS.items()
        for ending, draw in (("", closed), ("_pressed", lambda closed=closed: pressed(closed)), ("_disabled", opened))
    }
    | {
        f"{ZONE}/iconWild/0050.png": f"{ZONE}/iconWild/0001.png",
        f"{ZONE}/chest_open.png": (130, 130, open_chest),
        f"{ZONE}/scroll.png": (130, 130, treasures.scroll),
        f"{ZONE}/scroll_small.png": (72, 72, lambda: at(36, 36, 0.55, treasures.scroll())),
    },
    settings={
        "Bonus": {
            "InterfaceFileName": f"{ZONE}_bonus_transition_controller.ccbi",
            "CCBFileNamesForLayers": {
                "TransitionController": f"{ZONE}_bonus_transition_controller.ccbi",
                "PermanentHUD": f"{ZONE}_bonus_permanent.ccbi",
                "WelcomePopup": f"{ZONE}_bonus_welcome.ccbi",
                "CongratulationsPopup": f"{ZONE}_bonus_congratulations.ccbi",
                "Stages": [f"{ZONE}_bonus_stage{stage}.ccbi" for stage in range(1, 5)],
            },
            "TagPathsForLayerContainers": {
                "PermanentHUD": "301,302",
                "WelcomePopup": "401,402",
                "CongratulationsPopup": "501,502",
                "Stages": [f"{10 * stage + 201},{10 * stage + 202}" for stage in range(4)],
            },
            "TagPathsForMenusInLayers": dict.fromkeys(("WelcomePopup", "CongratulationsPopup", "Stages"), "101"),
            "TagPathsForRewardsContainersInLayers": {"Stages": "102"},
            "TagPathsForRewardAnimationsInLayers": {"Stages": "103"},
            "MaxStagesNumber": 4,
            "StageIndicesForBonusSteps": [str(step // 2) for step in range(8)],
            "TransitionsTimelineNameFormat": "Stage Transition %d-%d Timeline",
            "WinLabelTagPath": "160",
            "LivesLabelTagPath": "170",
            "RewardLabelTagPath": "150",
            "CongratsWinLabelTagPath": "140",
            "CongratsWinCalcValsLabelTagPath": "5202",
            "CongratsWinCalcDescLabelTagPath": "5203",
            "CongratsPopupWinCountingDuration": 3,
            "BackgroundSoundsForLayers": dict.fromkeys(
                ("TransitionController", "PermanentHUD", "WelcomePopup", "Stages"), MUSIC
            )
            | {"CongratulationsPopup": ""},
            "AppearanceSoundsForLayers": {
                "CongratulationsPopup": f"{ZONE}_sfx_bonusSummary.wav",
                "Stages": [""] + [f"{ZONE}_sfx_bonusgameScrollAndCave.wav"] * 3,
            },
            "TimelineNamesForSelectedRewardTypes": {"Multiplier": SELECTED, "LevelUp": FOUND_SCROLL},
            "TimelineNamesForUnselectedRewardTypes": {"Multiplier": UNSELECTED, "LevelUp": FOUND_SCROLL},
            "SelectionSoundsForLotteryRewardTypes": {
                "Multiplier": f"{ZONE}_sfx_Bonus_Choose_Item.wav",
                "LevelUp": f"{ZONE}_sfx_bonusgameSelect_Scroll.wav",
            },
            "LocalizationKeys": formula_keys(f"{ZONE}_bonus_formula"),
        }
    },
    weights={"WildCard": 5},
    server={
        "Symbols": {name: {"PayRule": rule} for name, (_, rule) in PEOPLE.items()},
        "Features": {
            "FreeRounds": {"Reels": [0, 2, 4]},
            "Chained": {"Kind": "WildReels", "In": "FreeRounds", "Reels": [2], "Rows": [1]},
        },
    },
    lobby={"ZoneData": {"BigWinMult": -1, "EpicWinMult": -1}},
    bonus_steps=steps(),
    files={
        "bonus_transition_controller.ccbi": PLACES,
        "bonus_permanent.ccbi": HUD,
        "bonus_reward.ccbi": REWARD,
        "bonus_spark.ccbi": SPARK,
        "bonus_welcome.ccbi": popup("The cave opens.", welcome()),
        "bonus_congratulations.ccbi": popup("What the cave had.", summary(win=140)),
        "control_bar.ccbi": opening_bar(node(autoplay_panel(at=AUTOPLAY), tag=36)),
    }
    | {f"bonus_stage{stage + 1}.ccbi": chamber(stage) for stage in range(4)},
    sounds={f"{ZONE}_{name}.wav": f"{file}.wav" for name, file in SOUNDS.items()} | {MUSIC: "Music/bonus_game.ogg"},
    texts={
        "pick_bonus_title": "Open sesame!",
        "pick_bonus_rules": (
            "Four chambers lie one behind the other. Find a scroll with the magic words, and the next one opens."
        ),
        f"{ZONE}_bonus_formula": "Your finds x bet per line",
    },
    symbol_size=(165, 154),
    plays={"all": {"speed": 30}} | dict.fromkeys(("Bonus", "Scatter"), {"speed": 25, "repeats": False, "width": 166}),
    landed=film(f"{ZONE}/iconStopping/%04d.png", speed=25, repeats=False),
    high_rules=[],
    look={
        "Margins": {"Below": 36, "Above": 28},
        "Bonus": {"Seconds": 2.5},
        "Scatter": {"Seconds": 2, "Reels": [0, 2, 4]},
        "FramesShowWithScatter": True,
        "Anticipation": {
            "StoppingGap": 3,
            "Foreground": film(f"{ZONE}/goingCrazyReel/%04d.png", speed=15),
            "ForegroundScale": (319 / 165, 616 / 462),
            "ForegroundOffset": (0, 5),
            "NeedsBonusOnEachReel": True,
        },
        "Lines": {"Seconds": 3, "SecondsTogether": 2},
        "Foreground": {"Film": film(f"{ZONE}/iconHIghtlight/%04d.png", speed=25), "Size": (226, 213)},
        "WinValue": {
            "FontName": "SeriesOrbit.ttf",
            "FontSize": 25,
            "Color": "FFFB00",
            "StrokeColor": "000000",
            "StrokeSize": 2,
        },
        "WinPopups": {"Mega": 15},
    },
    audio={
        "IconsAudio": {
            "Ali Baba": f"{ZONE}_sfx_iconAlibaba.wav",
            "Sultan": f"{ZONE}_sfx_iconOld_Guy_With_Stone.wav",
            "Merchant Woman": f"{ZONE}_sfx_iconOld_Lady.wav",
            "Young Woman": f"{ZONE}_sfx_iconPrincess.wav",
            "Evil Magician": f"{ZONE}_sfx_iconWizard.wav",
        }
    },
    rules=(
        (
            "WildCard",
            (
                "The key stands for every symbol but the lamp and the chest on their signs. In free spins one is"
                " chained to the middle of the reels."
            ),
        ),
        (
            "Scatter",
            "Three lamps on the first, the third and the fifth reel bring eight free spins, and all wins are doubled.",
        ),
        ("Bonus", "Three chests anywhere lead into Ali Baba's cave."),
    ),
)
