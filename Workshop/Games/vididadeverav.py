"""Emerald Road: wild cards grow over their reels, free spins are picked on the reels, and in the bonus game a witch
hides in crystal balls. Its scenes without layouts take their pictures by names of their own."""
import math

from classic_kit import repeated, there_and_back
from draw import at, rounded, shape, star, symbol, text
from game_files import Machine, option
from motifs import around, circle, curve, ellipse, emerald, people, scaled, scenery, shine, treasures
from scatter_cards import ScatterCards
from sheets import alone, gradients
from slot_kit import Game
from sticky_reels import rays, spread, wild_letters

ZONE, INK = "vididadeverav", "#0c2c1c"
COLORS = "#f0ffb8", "#1cb060", "#064c2c"


def wide(draw, width=1140, height=640):
    """A scene of 1136 × 640 that fills the widest usual screen."""
    return lambda: f'<g transform="scale({width / 1136:.5f} {height / 640:.5f})">{draw()}</g>'


def large(scale, motif):
    return scaled(scale, alone(motif))


# ---- Wild cards that grow


def tower(light=0.0):
    """A reel of 160 × 400."""
    sparks = "".join(
        "<path"
        f' d="{star(14 + i * 47 % 136, 16 + i * 83 % 250, 3 + 8 * abs(math.sin(math.pi * (light + i / 7))), 1.4, 4)}"'
        ' fill="#fff" opacity="0.9"/>'
        for i in range(14)
    )
    return (
        gradients(night=("#0c6c44", "#2cc074", "#c8ffb0"))
        + '<rect width="160" height="400" fill="url(#night)"/>'
        + rays(80, 230, 14, 20, 320, math.tau * light / 14, "#f4ffc0", 0.28)
        + scenery.castle(80, 392, 0.62, *emerald.GREENS)
        + sparks
        + wild_letters(80, 66, 46, 52)
        + '<rect x="4" y="4" width="152" height="392" rx="8" fill="none" stroke="#0c2c1c" stroke-width="8"/><rect x="4"'
        ' y="4" width="152" height="392" rx="8" fill="none" stroke="url(#gold)" stroke-width="5"/>'
    )


def film(row):
    return [(160, 400, lambda part=part: spread(tower, row, part)) for part in (0, 0.12, 0.3, 0.5, 0.7, 0.88, 1)]


WILDS = there_and_back(
    "WildCard/extended/VeravuRiDi_WildCard_extended_%02d.png",
    1,
    62,
    [(160, 400, lambda step=step: tower(step / 6)) for step in range(6)],
)
for _row, _name in enumerate(("bottom", "middle", "top")):
    WILDS |= repeated(f"WildCard/{_name}/VeravuRiDi_WildCard_{_name}_%02d.png", 1, 57, film(_row))


# ---- A large win


def coin(turn):
    """130 × 130, in its upper part: below stands the amount."""
    side = max(0.08, abs(math.cos(math.pi * turn)))
    return (
        f'<g transform="translate(65 50) scale({side:.3f} 1)">'
        + circle(0, 0, 44, "url(#gold)", "#6b3300", 4)
        + circle(0, 0, 33, "url(#darkGold)", "#fff0a8", 2.4)
        + shape("M0,-24 L20,-6 L12,22 H-12 L-20,-6 Z", "url(#green)", "#06340c", 3)
        + curve("M-20,-6 H20 M0,-24 L-7,-6 L0,22 L7,-6 Z", "#fff", 2, 0.6)
        + "</g>"
    )


def win_background():
    """500 × 500."""
    return (
        rays(250, 250, 18, 60, 246, 0, "#ffe27a", 0.8)
        + gradients(disc=("#2cc074", "#0c6c44", "#04301c"))
        + circle(250, 250, 190, "url(#disc)", "#0c2c1c", 10)
        + circle(250, 250, 186, "none", "url(#gold)", 8)
        + "".join(circle(x, y, 7, "url(#bulbOn)", "#7c4413", 2) for x, y in around(250, 250, 186, 28))
    )


def win_title():
    """480 × 144, its words in the upper half."""
    return symbol(
        text(240, 66, 74, "MEGA WIN", "#06301c", "#06301c", 22)
        + text(240, 62, 74, "MEGA WIN", "url(#gold)", "#fff6dc", 5)
    )


MEGA_WIN = {
    "veravu_ri_di_coins_megawin_background.png": (500, 500, win_background),
    "veravu_ri_di_coins_megawin_text.png": (480, 144, win_title),
}
MEGA_WIN |= {
    f"veravu_ri_di_coins_{i}.png": (
        (130, 130, lambda i=i: coin((i - 1) / 8)) if i <= 8 else f"veravu_ri_di_coins_{(i - 1) % 8 + 1}.png"
    )
    for i in range(1, 41)
}


# ---- The bonus game's doors


def bar():
    """480 × 62, behind a title."""
    return (
        gradients(board=("#2c8c5c", "#0c4c30", "#042418"))
        + shape("M30,4 H450 L476,31 L450,58 H30 L4,31 Z", "url(#board)", "#04180c", 6)
        + shape("M32,9 H448 L469,31 L448,53 H32 L11,31 Z", "none", "url(#gold)", 3)
    )


def palace():
    """Doors stand at 365, 549 and 741 of its width of 1140."""

    def niche(x, base, top, w):
        arch = f"M{x - w},{base} V{top + w} Q{x - w},{top} {x},{top} Q{x + w},{top} {x + w},{top + w} V{base}"
        return shape(f"{arch} Z", "url(#niche)", "#04301c", 5) + curve(arch, "#ffd84a", 5)

    niches = niche(364, 636, 330, 82) + niche(738, 636, 330, 82) + niche(547, 584, 250, 100)
    steps = "".join(
        shape(
            f"M{547 - 130 - i * 22},{584 + i * 18} H{547 + 130 + i * 22} V{604 + i * 18} H{547 - 130 - i * 22} Z",
            "url(#stone)",
            "#04301c",
            4,
        )
        for i in range(4)
    )
    return (
        gradients(
            wall=("#0c6c48", "#1c9c64", "#0c5c3c"),
            niche=("#04301c", "#0c5c3c", "#2cc074"),
            stone=("#e0ffd8", "#8cd8a0", "#3c9c6c"),
        )
        + '<rect width="1136" height="640" fill="url(#wall)"/>'
        + "".join(
            f'<path d="M{x},0 L{x + 40},60 L{x},120 L{x - 40},60 Z" transform="translate(0 {y})" fill="#fff"'
            ' opacity="0.05"/>'
            for y in (0, 120, 240, 360)
            for x in range(0, 1180, 80)
        )
        + scenery.tiles(560, "#c8ffd0", "#3cb478")
        + niches
        + steps
        + "".join(scenery.column(x, 600, 500, 58, ("#f4fff0", "#a8e8b8", "#3c9c6c"), "#04301c") for x in (130, 1006))
        + "".join(ellipse(x, 90, 120, 80, "url(#glow)", opacity=0.5) for x in (300, 800))
    )


def door(size, lit=False):
    width, height = size
    planks = "".join(
        curve(f"M{x:.0f},{30} V{height - 10}", "#3c1404", 3, 0.4) for x in (width * 0.3, width * 0.5, width * 0.7)
    )
    arch = f"M8,{height - 6} V{width / 2} Q8,8 {width / 2},8 Q{width - 8},8 {width - 8},{width / 2} V{height - 6} Z"
    window = circle(
        width / 2, height * 0.36, width * 0.2, "url(#yellowBall)" if lit else "url(#greenBall)", "#3c1404", 4
    ) + curve(
        f"M{width * 0.3},{height * 0.36} H{width * 0.7} M{width / 2},{height * 0.36 - width * 0.2} v{width * 0.4}",
        "#3c1404",
        4,
    )
    return (
        gradients(wood=("#ffc87c", "#d07c34", "#7c3c0c") if lit else ("#d89c5c", "#9c5420", "#542404"))
        + shape(arch, "url(#wood)", "#2c0c04", 8)
        + planks
        + shape(arch, "none", "url(#gold)", 4)
        + window
        + "".join(
            rounded(6, y, width * 0.34, 12, 4, "url(#darkGold)", "#2c0c04", 3) for y in (height * 0.58, height * 0.82)
        )
        + circle(width * 0.8, height * 0.64, 8, "url(#gold)", "#5d2a04", 3)
    )


def arrow():
    """60 × 66."""
    return shape("M18,4 H42 V30 H56 L30,62 L4,30 H18 Z", "url(#gold)", "#5d2a04", 5) + curve(
        "M23,9 V33", "#fff", 4, 0.7
    )


def lives(count):
    """130 × 130."""
    return large(1, treasures.heart()) + text(65, 84, 60, count, "#fff", "#5c0010", 10)


DOORS = {
    "bonus_strike_background.png": (1140, 640, wide(palace)),
    "strike_bonus_lives_top_bar.png": (480, 62, bar),
    "strike_bonus_arrow.png": (60, 66, arrow),
}
for _name, _size in (("small", (150, 230)), ("big", (180, 270))):
    DOORS |= {
        f"strike_bonus_door_{_name}.png": (*_size, lambda size=_size: door(size)),
        f"strike_bonus_door_{_name}_highlighted.png": (*_size, lambda size=_size: door(size, True)),
    }
LIVES = 2, 3, 5
DOORS |= {f"strike_bonus_lives_{count}.png": (130, 130, lambda count=count: lives(count)) for count in LIVES}


# ---- Its balls


def table():
    """In the witch's tower."""
    windows = "".join(
        shape(f"M{x - 46},128 V60 Q{x - 46},14 {x},14 Q{x + 46},14 {x + 46},60 V128 Z", "url(#moonlight)", "#140428", 6)
        + curve(f"M{x},16 V128 M{x - 46},74 H{x + 46}", "#140428", 5)
        for x in (120, 420, 716, 1016)
    )
    signs = "".join(
        f'<path d="{star(568 + (i % 7 - 3) * (120 + 10 * (i // 7) ** 2), 190 + i // 7 * 95, 9 + 3 * (i // 7), 3, 4)}"'
        ' fill="#ffd84a" opacity="0.35"/>'
        for i in range(35)
    )
    return (
        gradients(
            wall=("#3c2468", "#24104c"),
            moonlight=("#24306c", "#5c74c8", "#b8c8ff"),
            cloth=("#5c3c9c", "#7c4cc0", "#4c2490", "#301064"),
        )
        + '<rect width="1136" height="640" fill="url(#wall)"/>'
        + "".join(
            curve(f"M{(y // 26 % 2) * 40 + x},{y} v26", "#140428", 2.6, 0.4)
            for y in range(0, 150, 26)
            for x in range(0, 1136, 80)
        )
        + "".join(curve(f"M0,{y} H1136", "#140428", 2.6, 0.4) for y in range(26, 150, 26))
        + windows
        + '<path d="M40,148 H1096 L1136,200 V640 H0 V200 Z" fill="url(#cloth)" stroke="#140428" stroke-width="6"/>'
        + curve("M40,150 H1096", "#ffd84a", 5)
        + signs
        + ellipse(568, 400, 480, 190, "url(#glow)", opacity=0.25)
    )


def ball(is_open=False):
    """100 × 100."""
    mist = ("#dcd4e8", "#8c80a8", "#443860") if is_open else ("#f0fff4", "#7ce4b0", "#1c7c6c")
    return alone(
        gradients(mist=mist)
        + symbol(
            circle(50, 48, 43, "url(#mist)", "#0c2c34", 4)
            + curve("M20,62 Q36,78 60,70 Q78,62 82,46", "#fff", 5, 0.3)
            + shine(34, 28, 12, 7)
        )
    )


def magic_light():
    """140 × 140."""
    return circle(70, 70, 68, "url(#glow)") + rays(70, 70, 12, 20, 68, 0, "#f4ffc0", 0.7)


def face(motif):
    """In the ball: 100 × 100."""
    return (
        '<clipPath id="ball"><circle cx="50" cy="50" r="42"/></clipPath>'
        f'<g clip-path="url(#ball)">{at(50, 54, 0.66, motif())}</g>'
        + circle(50, 50, 42, "none", "#0c2c34", 4)
        + circle(50, 50, 42, "none", "url(#gold)", 2.4)
    )


def panel(width):
    return (
        gradients(board=("#2c8c5c", "#0c4c30", "#042418"))
        + rounded(4, 4, width - 8, 82, 16, "url(#board)", "#04180c", 5)
        + rounded(9, 9, width - 18, 72, 12, "none", "url(#gold)", 3)
    )


def cups(places, colors, width):
    """Glasses in a row, 60 high."""
    glasses = "".join(
        shape(f"M{x - 6},8 H{x + 6} V44 Q{x + 6},52 {x},52 Q{x - 6},52 {x - 6},44 Z", "#d8f0ff", "#140428", 2.4)
        + shape(f"M{x - 5},24 H{x + 5} V43 Q{x + 5},50 {x},50 Q{x - 5},50 {x - 5},43 Z", color, "none", 0)
        for x, color in zip(places, colors)
    )
    return glasses + rounded(2, 40, width - 4, 18, 4, "#8c5424", "#2c1004", 3)


def smoke(color, part):
    """44 × 90: two puffs that rise in turn."""
    puffs = ""
    for start in (0, 0.5):
        way = (part + start) % 1
        puffs += circle(
            round(22 + 7 * math.sin(math.tau * way), 1),
            round(78 - 66 * way, 1),
            4 + 9 * way,
            color,
            opacity=round(0.75 * (1 - way), 2),
        )
    return puffs


BALLS = {
    "strike_bonus_game_background.png": (1140, 640, wide(table)),
    "strike_bonus_game_top_bar.png": (480, 62, bar),
    "strike_bonus_game_ball_icon.png": (100, 100, ball),
    "strike_bonus_game_ball_selected.png": (100, 100, lambda: ball(True)),
    "strike_bonus_game_ball_magic_light.png": (140, 140, magic_light),
    "strike_bonus_game_strike_icon.png": (100, 100, lambda: face(people.witch)),
    "strike_bonus_game_mutiplier_icon.png": (100, 100, lambda: face(emerald.girl)),
    "strike_bonus_game_panel_right.png": (208, 90, lambda: panel(208)),
    "strike_bonus_game_panel_left.png": (196, 90, lambda: panel(196)),
    "strike_bonus_game_heart_icon.png": (36, 36, lambda: large(36 / 130, treasures.heart())),
    "strike_bonus_game_cups_2.png": (56, 60, lambda: cups((18, 36), ("#c8c0d8", "#c8c0d8"), 56)),
    "strike_bonus_game_cups_5.png": (
        90,
        60,
        lambda: cups((30, 41, 52, 65, 77), ("#5cd84c", "#c8c0d8", "#f0404c", "#4c9cf0", "#f0404c"), 90),
    ),
}
for _name, _color in (("", "#e8e0f4"), ("green_", "#8cf07c"), ("red_", "#ff8c8c"), ("blue_", "#8cc8ff")):
    BALLS |= repeated(
        f"smoke_{_name}000%02d.png",
        0,
        56,
        [(44, 90, lambda color=_color, step=step: smoke(color, step / 8)) for step in range(8)],
    )


# ---- Its summary


def arrival():
    """The travellers before the city, above a board whose middle is at 569 of 1140."""
    board = rounded(269, 268, 600, 366, 30, "url(#board)", "#04180c", 8) + rounded(
        277, 276, 584, 350, 24, "none", "url(#gold)", 4
    )
    travellers = "".join(
        at(x, y, size, motif())
        for x, y, size, motif in (
            (388, 186, 1.15, emerald.tin_man),
            (752, 186, 1.15, emerald.brave_lion),
            (508, 180, 1.25, emerald.girl),
            (632, 184, 1.2, emerald.scarecrow),
        )
    )
    return (
        scenery.sky("day", None)
        + scenery.clouds()
        + scenery.castle(160, 420, 1.1, *emerald.GREENS)
        + scenery.castle(990, 420, 1.1, *emerald.GREENS)
        + scenery.hills(330, ("#c0f08c", "#54b44c", "#2c8c3c"), 1, 12)
        + emerald.poppies(420)
        + travellers
        + gradients(board=("#1c7c50", "#0c4c30", "#042418"))
        + board
    )


def collect(pressed=False):
    """290 × 66."""
    return (
        gradients(key=("#a8f07c", "#2ca83c", "#0c5c20") if not pressed else ("#2ca83c", "#0c7c2c", "#04400c"))
        + rounded(4, 4, 282, 56, 28, "url(#key)", "#04240c", 6)
        + rounded(8, 8, 274, 48, 24, "none", "url(#gold)", 3)
        + rounded(24, 11, 242, 18, 9, "url(#shine)")
    )


def box(checked):
    """176 × 176, which is shown at a quarter."""
    return rounded(14, 14, 148, 148, 26, "#04301c", "#ffd84a", 14) + (
        curve("M48,88 L78,120 L132,54", "#8cf07c", 24) if checked else ""
    )


SUMMARY = {
    "strike_bonus_congratulations_background.png": (1140, 640, wide(arrival)),
    "strike_bonus_congratulations_back.png": (290, 66, collect),
    "strike_bonus_congratulations_back_selected.png": (290, 66, lambda: collect(True)),
    "strike_bonus_congratulations_share_no_v.png": (176, 176, lambda: box(False)),
    "strike_bonus_congratulations_share_with_v.png": (176, 176, lambda: box(True)),
}


# ---- The loading screen


def mask():
    """The poppies from which the travellers rise."""
    return scenery.hills(520, ("#7cd85c", "#2c8c3c", "#0c4c20"), 1, 10) + emerald.poppies(520, 70)


LOADING = {
    "veravu_ri_di_preload_background.png": (1140, 640, wide(emerald.emerald_city)),
    "veravu_ri_di_preload_mask.png": (1140, 640, wide(mask)),
    "veravu_ri_di_preload_girl.png": (300, 300, lambda: at(150, 150, 1.6, emerald.girl())),
}
LOADING |= {
    f"veravu_ri_di_preload_{name}.png": (208, 208, lambda motif=motif: large(1.6, motif()))
    for name, motif in (("tint_man", emerald.tin_man), ("iron_man", emerald.scarecrow), ("leo", emerald.brave_lion))
}


# ---- The game

CARDS = ScatterCards(
    ZONE, COLORS, INK, emerald.ruby_shoes, flips="PickMultRecoveryTimelineName", returns="StageFlipTimelineName"
)
BONUS_TEXTS = {
    "Bonus_ChooseDoorTitle": "Open a door!",
    "Bonus_ChooseDoorDesc": "Behind it are your lives.",
    "Bonus_ChooseBallTitle1": "Touch the balls!",
    "Bonus_ChooseBallTotalWinTitle": "Multiplier",
    "Bonus_LivesLeft": "Lives",
    "Bonus_SummaryTitle": "Congratulations!",
    "Bonus_SummaryDesc": "The witch has gone,",
    "Bonus_SummaryDesc2": "and you have won",
    "Bonus_Summary_Collect": "COLLECT",
    "BonusSummary_ShareAndGift_Spaces": "Tell my friends, and send a gift",
}
STEPS = [
    {
        "Decision": "Pick",
        "Options": [option(count, "Selection", count, 1, name=f"Lives{count}") for count in LIVES],
    },
    {
        "Decision": "Row",
        "Options": [
            option(10 + place, "Multiplier", value, 3, name=f"Girl{value}")
            for place, value in enumerate((5, 5, 5, 5, 10, 10, 10, 15, 15, 20, 20, 25, 30, 40))
        ]
        + [option(30 + place, "Strike", 0, 2, name="Witch") for place in range(6)],
    },
]

GAME = Game(
    "VeravuRiDi",
    "Emerald Road",
    COLORS,
    [emerald.girl, emerald.brave_lion, emerald.tin_man, emerald.scarecrow, emerald.terrier],
    wild=emerald.city,
    scatter=emerald.ruby_shoes,
    bonus=emerald.witch_ball,
    icon=emerald.girl,
    scene=emerald.emerald_city,
    files=CARDS.files,
    pictures=WILDS | MEGA_WIN | CARDS.pictures,
    loading=LOADING,
    more_sheets={
        "/veravu_ri_di_strike_bonus_live_selection": DOORS,
        "/ridirevi_strike_bonus_game": BALLS,
        "/ridirevi_strike_bonus_congratulatioons": SUMMARY,
    },
    machine=Machine(front=[CARDS.picking]),
    settings={
        "Game": {
            "RoundPreCompletionActions": ["GrowWildCards"],
            "WildCard": {"WildCardAnimationDuration": 3.0},
            "ScatterStages": CARDS.settings,
            "Popup": {"ScatterWelcome": {"FreeRoundsCountLabelLocalizationKey": f"{ZONE}_welcome"}},
            "SlotMachine": {"GoingCrazyReelStoppingGap": 2.0},
            "Audio": {
                "Sound_ScatterRoundsPicked": "DB_sparkle_animation.wav",
                "Sound_ScatterMultiplierPicked": "SB_collect.wav",
                "Music_ScatterStages": "Music/bonus_game.ogg",
            },
        },
        "Bonus": {"InterfaceFileName": None},
    },
    weights={"WildCard": 0.7},
    sounds={
        "ozWildWin.wav": "SB_electric.wav",
        "ozMegaWin.wav": "QZ_congrats.wav",
        "megawinCounter.mp3": "SB_tick.wav",
        "ozBonusGameBothScenes.mp3": "Music/bonus_game.ogg",
        "ozBonusDoorChosen.wav": "SB_enter.wav",
        "ozBonusChooseWitch.wav": "slots_reel_stop.wav",
        "ozBonusChooseDorothy.wav": "DB_sparkle_animation.wav",
        "ozBonusSummary.wav": "Gift_Level_Up.wav",
    },
    texts=BONUS_TEXTS | {f"{ZONE}_welcome": "Pick a card!"},
    bonus_steps=STEPS,
    server={
        "Symbols": {"Bonus": {"Reels": [1, 2, 3]}, "WildCard": {"Weight": 1}},
        "Features": {
            "GrowingWilds": {"Kind": "ExpandingWilds", "Reels": "All", "WildMarks": {}},
            "FreeRounds": CARDS.feature,
        },
    },
    rules=(
        (
            "WildCard",
            "Stands for every symbol but those on their signs. As soon as one wins, all of them grow over their reels.",
        ),
        (
            "Scatter",
            "Three pairs of shoes bring free spins. Pick a card for their number, then one for their multiplier.",
        ),
        ("Bonus", "Three crystal balls lead to the witch. Open a door for your lives, and find the girl."),
    ),
)
