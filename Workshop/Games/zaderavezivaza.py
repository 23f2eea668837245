"""Rainbow's End: luck of the Irish."""
import math

from classic_kit import ClassicGame, film, heard, repeated, swell, there_and_back
from draw import at, coin, rounded, shape, symbol, text
from game_files import CHEER, CLICK, ByDevice, Machine, picks
from layouts import (
    CREAM,
    button,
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
    title,
    welcome,
)
from motifs import around, circle, curve, ellipse, figures, people, scaled, scenery, shine, sunbeams, treasures
from sheets import gradients
from slot_kit import darker, white
from sticky_reels import glow

ZONE = "zaderavezivaza"
INK = "#062c10"
COLORS = "#e4ffa0", "#2c9c3c", "#0c4020"
PHONE, TABLET = (145, 110, 840, 455), (57, 143, 914, 495)


# ---- The symbols


def lass():
    return people.person(
        skin="rosy",
        hair="long",
        color="red",
        eyes="#2c9c3c",
        wears="blouse",
        cloth=("#fffdf0", "#d8f0c0", "#7cb07c"),
        edge="#1c4c2c",
        hat="flowers",
        earrings="gold",
        turn=-0.5,
        tilt=4,
    )


def pipe():
    smoke = curve("M92,34 Q80,22 94,14 Q106,6 98,-4", "#fff", 8, 0.6)
    return gradients(briar=("#f0a868", "#a8541c", "#541c06"), stem=("#8c94b4", "#3c4264", "#12162c")) + symbol(
        smoke
        + shape("M6,32 Q20,24 30,34 Q44,78 70,86 L66,104 Q30,96 14,46 Q4,44 6,32 Z", "url(#stem)", "#080a16", 4.4)
        + shape(
            "M60,48 Q88,38 118,48 Q124,86 108,110 Q88,126 66,108 Q52,98 56,82 Q62,70 60,48 Z",
            "url(#briar)",
            "#2c0e04",
            4.4,
        )
        + ellipse(89, 47, 29, 9, "#3c1406", "#2c0e04", 4)
        + ellipse(89, 48, 20, 5, "#ff9a3c")
        + shape("M52,82 L70,86 L66,104 L50,98 Z", "url(#gold)", "#5d2a04", 3.4)
        + at(94, 84, 0.26, treasures.clover())
        + shine(70, 64, 4, 12, 6)
    )


# ---- Films of symbols. The symbol stands at the anchor; what it throws needs the room above


def moving(form, count, size, anchor, draw, unit=1.0, thrown=None):
    width, height = (round(side * unit) for side in size)
    x, y = (anchor[0] - 0.5) * width, (0.5 - anchor[1]) * height

    def step(part):
        flying = (
            ""
            if not thrown
            else "".join(
                at(
                    anchor[0] * width + math.sin(i * 2.4) * 62 * unit * 2 * part,
                    (1 - anchor[1]) * height - (60 + i * 29 % 150) * unit * 1.5 * part,
                    (0.16 + i % 3 * 0.05) * unit * 2,
                    thrown(),
                )
                for i in range(9)
                if part > 0
            )
        )
        return (
            f'<g transform="translate({x:.1f} {y:.1f})">'
            f"{swell(draw(), width, height, (183 * unit, 165 * unit), 1.19 * unit, part)}</g>"
        ) + flying

    return there_and_back(
        f"{ZONE}/{form}", 1, count, [(width, height, lambda part=part: step(part / 5)) for part in range(6)]
    )


def landing(form, draw):
    """Its outline in light."""
    return repeated(
        f"{ZONE}/{form}",
        1,
        15,
        [
            (130, 87, lambda opacity=opacity: f'<g opacity="{opacity}">{white(lambda: at(130, 87, 1.19, draw()))}</g>')
            for opacity in (0.5, 1, 0.7, 0.35, 0.1)
        ],
    )


def on_sign(name):
    return lambda: GAME.symbols()[name]()


def gold_coin():
    return scaled(2.03, coin(64))


def winning_frame(turn):
    """Around a cell, which takes the middle of 261 × 172; at two thirds."""
    lamps = [(x, y) for x in range(34, 150, 14) for y in (7, 108)] + [
        (x, y) for y in range(21, 100, 14) for x in (30, 144)
    ]
    return (
        '<filter id="soft"><feGaussianBlur stdDeviation="4"/></filter><rect x="30" y="7" width="114" height="101"'
        ' rx="9" fill="none" stroke="#a8ff4a" stroke-width="10" filter="url(#soft)"/>'
        + rounded(30, 7, 114, 101, 9, "none", INK, 7)
        + rounded(30, 7, 114, 101, 9, "none", "url(#gold)", 4)
        + "".join(
            circle(x, y, 3.6, "#fffbe0" if (x + y) // 7 % 4 == turn else "#e8a01c", "#5d2a04", 1) for x, y in lamps
        )
    )


# ---- The bar


def step(number, is_lit):
    """190 × 190; it mostly shows at two fifths of that."""
    ring = circle(95, 95, 84, "url(#gold)" if is_lit else "url(#leaf)", INK, 8) + circle(
        95, 95, 66, "url(#lawn)" if is_lit else "#0c3018", "#fff6c0" if is_lit else "#3c7a4c", 5
    )
    return (
        gradients(lawn=("#c8ff7a", "#2c9c3c", "#0c4c20"), leaf=("#5c8c64", "#2c5c3c", "#0c2c18"))
        + (circle(95, 95, 95, "url(#glow)") if is_lit else "")
        + symbol(ring)
        + text(95, 122, 80, f"x{number}", "url(#gold)" if is_lit else "#8cbc94", INK, 12)
    )


def burst(part):
    """680 × 680 at a quarter."""
    rays = sunbeams(85, 85, 24 + 60 * part, 16, wide=0.16, color="#fff3a0", opacity=1, digits=1)
    return (
        f'<g opacity="{1 - part:.2f}">'
        + circle(85, 85, 30 + 50 * part, "url(#glow)")
        + rays
        + "".join(at(x, y, 0.13, treasures.clover()) for x, y in around(85, 85, 30 + 44 * part, 7))
        + "</g>"
    )


# ---- Around the reels


def village(game=None):
    """Between both ends of the rainbow."""
    return (
        scenery.sky("morning", (568, 110))
        + scenery.clouds()
        + scenery.hills(330, ("#a8dcb4", "#6cb894"), 0.6)
        + treasures.rainbow_arcs(568, 500, 540, 24, 0.85)
        + scenery.hills(410, ("#b8ec7a", "#5cb444"), 2.2)
        + scenery.house(150, 480, 150, 170, roof=("#ffe08a", "#d89a3c", "#8c5414"))
        + scenery.house(990, 480, 150, 170, wall=("#fff0e4", "#f0c8a8"), roof=("#ffe08a", "#d89a3c", "#8c5414"))
        + scenery.tree(42, 500, 250)
        + scenery.tree(1096, 500, 250)
        + scenery.hills(480, ("#a4e45c", "#3c9c34", "#1c6c2c"), 4, 14)
        + "".join(at(x, y, 0.45, treasures.clover()) for x, y in ((70, 560), (190, 590), (960, 588), (1070, 556)))
        + scenery.grass(530, flowers=("#fff", "#ffe27a", "#ff8cc4"))
    )


def board(lines):
    """128 × 130, beside the reels of phones."""
    size = min([34] + [212 / len(line) for line in lines])
    words = "".join(
        text(
            64,
            78 + (i - (len(lines) - 1) / 2) * size * 1.05 + size * 0.3,
            size,
            line,
            "url(#gold)",
            INK,
            6,
            "Lobster Two",
        )
        for i, line in enumerate(lines)
    )
    return (
        gradients(board=[darker(color, 0.75) for color in COLORS[::-1]])
        + rounded(4, 26, 120, 100, 16, "url(#board)", INK, 5)
        + rounded(10, 32, 108, 88, 11, "none", "url(#gold)", 3)
        + at(64, 24, 0.36, treasures.clover())
        + words
    )


def hint(is_wide):
    """What three hats bring."""
    if is_wide:
        return (
            rounded(4, 8, 552, 68, 34, "#0c4020")
            + rounded(4, 8, 552, 68, 34, "none", "url(#gold)", 4)
            + text(74, 56, 40, "3 ×", "url(#gold)", INK, 7)
            + at(150, 42, 0.6, on_sign("Scatter")())
            + text(362, 54, 30, "and pots raise your wins", "#fff", INK, 6)
        )
    return board(()) + text(44, 86, 28, "3 ×", "url(#gold)", INK, 6) + at(88, 74, 0.5, on_sign("Scatter")())


LOGO, HINT, SIGNS = 1, 301, {"phone": ((1064, 470), 1), "tablet": ((514, 696), 0.86)}


def behind(device):
    """The game's name, which gives way to a hint and to the free spins; pots that come with them."""
    place, scale = SIGNS[device]
    pots = ((72, 176), (1064, 176), 0.9) if device == "phone" else ((38, 128), (990, 128), 0.7)
    name, told = ("sign", "hint") if device == "phone" else ("title", "hint_wide")
    return [
        node(
            sprite(f"{ZONE}/{name}.png", tag=LOGO),
            sprite(f"{ZONE}/{told}.png", visible=False, tag=HINT),
            at=place,
            scale=scale,
            tag=92,
        ),
        *(
            sprite(f"{ZONE}/pot.png", at_, scale=pots[2], visible=False, tag=tag)
            for tag, at_ in zip((60, 61), pots[:2])
        ),
    ]


def display(device):
    """How many free spins are left, and what they multiply by."""
    if device == "phone":
        x = 1064
        return page(
            sprite(f"{ZONE}/panel.png", (x, 470)),
            label(None, 17, (x, 459), CREAM, width=104, tag=1),
            sprite(f"{ZONE}/medal.png", (x, 322), tag=40),
            label("x1", 96, (x, 322), CREAM, stroke=8, scale=0.5, tag=41),
        )
    steps = [(370 + i * 87, 692) for i in range(7)]
    return page(
        plate((276, 54), (170, 692)),
        label(None, 24, (170, 692), CREAM, tag=1),
        plate((630, 84), (631, 692), tag=40),
        *(sprite(f"{ZONE}/step_{i + 1}.png", place, scale=0.4, tag=21 + i) for i, place in enumerate(steps)),
        *(
            sprite(f"{ZONE}/step_{i + 1}_lit.png", place, scale=0.4, visible=False, z=2, tag=31 + i)
            for i, place in enumerate(steps)
        ),
        size=(1024, 768),
    )


# ---- The bonus game: under the leprechauns' hats, and in their pots


def bare_leprechaun():
    """190 × 300, without his hat."""
    drawn = people.leprechaun(
        lambda **look: figures.standing(("hip", "chest"), **look | {"hat": None, "mouth": "grin"})
    )
    return figures.placed(95, 290, 0.82, drawn)


def pot(is_empty=False):
    """130 × 130, without a rainbow."""
    iron = ("#8a90b0", "#3c4264", "#121630") if not is_empty else ("#b0b4c0", "#787c8c", "#4c5060")
    heap = (
        ""
        if is_empty
        else "".join(
            ellipse(x, y, 15, 8, "url(#gold)", "#5d2a04", 3)
            for x, y in ((46, 44), (84, 44), (65, 34), (34, 52), (96, 52), (56, 50), (76, 50))
        )
    )
    return gradients(iron=iron) + symbol(
        heap
        + shape("M30,110 L22,124 H42 L46,112 Z M100,110 L108,124 H88 L84,112 Z", "url(#iron)", "#05060f", 3.4)
        + shape("M20,58 H110 Q126,98 100,114 Q65,126 30,114 Q4,98 20,58 Z", "url(#iron)", "#05060f", 4.4)
        + rounded(12, 50, 106, 15, 7, "url(#iron)", "#05060f", 4)
        + curve("M28,76 Q24,92 34,102", "#fff", 5, 0.5)
        + ("" if is_empty else at(68, 90, 0.34, treasures.clover()))
    )


def bow():
    return treasures.rainbow_arcs(80, 92, 76, 7)


def pressed(draw):
    return lambda: at(65, 67, 0.92, draw())


HAT, RAINBOW, GRAYING, SCORE, CLUES = (
    "Hat Timeline",
    "Rainbow Timeline",
    "Graying Timeline",
    "Score Timeline",
    "Clues Timeline",
)
GROWS = {"scale": [(0, 0), (0.3, 0.25), (0.8, 1, "backOut 2")]}
LEPRECHAUN = layout(
    "A leprechaun, who lifts his hat off a number.",
    menu(button(f"{ZONE}/leprechaun", (0, 0), states=(), tag=1), tag=1),
    label(" ", 58, (0, 171), CREAM, stroke=6, scale=0, tag=2, during={HAT: GROWS}),
    sprite(
        f"{ZONE}/hat.png",
        (0, 141),
        scale=0.75,
        during={
            HAT: {
                "position": [(0, (0, 141)), (0.6, (0, 250), "backOut 2")],
                "rotation": [(0, 0), (0.3, -9), (0.6, 6), (0.8, 0)],
            }
        },
    ),
    size=(0, 0),
    timelines=[timeline(HAT, 0.8)],
)
POT = layout(
    "A pot; a rainbow rises from it with what it holds.",
    sprite(
        f"{ZONE}/bow.png",
        (0, 10),
        anchor=(0.5, 0),
        scale=0,
        during={RAINBOW: {"scale": [(0, 0), (0.5, 1, "backOut 1")]}},
    ),
    menu(button(f"{ZONE}/pot", (0, 0), tag=1, during={GRAYING: {"visible": [(0, False)]}}), tag=1),
    sprite(f"{ZONE}/pot_empty.png", visible=False, during={GRAYING: {"visible": [(0, True)]}}),
    label(" ", 44, (0, 46), CREAM, stroke=5, scale=0, tag=2, during={RAINBOW: GROWS}),
    size=(0, 0),
    timelines=[timeline(RAINBOW, 0.8), timeline(GRAYING, 0.02)],
)


def counted(name):
    return {name: {"scale": [(0, 1), (0.2, 1.5), (0.5, 1)]}}


SCOREBOARD = layout(
    "What was found, and the picks that are left.",
    node(
        plate((300, 60), (-170, 0)),
        label("FOUND", 20, (-262, 0), "#c8ffa0"),
        label("0", 34, (-130, 0), CREAM, tag=3, during=counted(SCORE)),
        plate((300, 60), (170, 0)),
        label("PICKS", 20, (78, 0), "#c8ffa0"),
        label("0", 34, (200, 0), CREAM, tag=4, during=counted(CLUES)),
        tag=100,
    ),
    size=(0, 0),
    timelines=[timeline(SCORE, 0.5), timeline(CLUES, 0.5)],
)
BONUS = layout(
    "The end of the rainbow. Its pages are the scene, the welcome, the leprechauns, the pots and the summary.",
    scene_page(f"{ZONE}_clearing.png"),
    welcome(1),
    page(
        title("Whose hat?", (568, 62)),
        node(*(include(f"{ZONE}_leprechaun.ccbi", (318 + 250 * i, 250)) for i in range(3)), tag=3),
    ),
    page(
        node(*(include(f"{ZONE}_pot.ccbi", (223 + 138 * i, y)) for y in (396, 196) for i in range(6)), tag=1),
        include(f"{ZONE}_scoreboard.ccbi", (568, 52), tag=2),
    ),
    summary(4, 5, 6, 1),
)


def clearing():
    return (
        scenery.sky("day", (568, 90))
        + scenery.clouds()
        + treasures.rainbow_arcs(568, 560, 560, 24, 0.7)
        + scenery.hills(360, ("#b8ec7a", "#5cb444"), 2.2)
        + scenery.tree(50, 520, 380)
        + scenery.tree(1086, 520, 380)
        + scenery.hills(440, ("#a4e45c", "#3c9c34", "#1c6c2c"), 4, 14)
        + scenery.grass(500, flowers=("#fff", "#ffe27a", "#ff8cc4"))
    )


def lands(name):
    size, anchor = ByDevice((230.7, 153.4), (261, 173.5)), (0.5, 0.5)
    return film(f"{ZONE}/{name}/%04d.png", speed=25, repeats=False, size=size, anchor=anchor)


SOUNDS = {
    "Lines_Up": CLICK,
    "Lines_Down": CLICK,
    "Bet_Up": CLICK,
    "Bet_Down": CLICK,
    "Paytable_Click": CLICK,
    "Spin_Button": CLICK,
    "Going_Crazy": "slots_suspense.wav",
    "Regular_Win": "slots_win.wav",
    "Bonus_Icon_Win": CHEER,
    "Scatter_Icon_Win": CHEER,
    "Summary_Windows": "Gift_Level_Up.wav",
    "Detective_Win": "DB_winning_line.wav",
    "Leprechaun_Win": "coins.wav",
    "Woman_Win": "QZ_congrats.wav",
    "Multiplier_Fly": "SB_startspin.wav",
    "Multiplier_Hit": "SB_bellring.wav",
    "Bonus___Choose_Leprechaun": "MoneyFlare.wav",
    "Bonus___Click_Rainbow1": "coins.wav",
} | {f"Reel_Stop{i}": "slots_reel_stop.wav" for i in range(1, 6)}
# Fewer kinds of symbols than elsewhere win more often, so they pay less.
PAYS = (
    ("Horseshoe", 3, 9, 36),
    ("Shamrock", 3, 9, 36),
    ("Pipe", 4, 14, 60),
    ("Rainbow", 6, 18, 90),
    ("Woman", 8, 30, 700),
    ("Detective", 11, 45, 1400),
    ("Leprechaun", 14, 65, 2625),
)
GAME = ClassicGame(
    "ZaderaveziVaza",
    "Rainbow's End",
    COLORS,
    [people.leprechaun, people.detective, lass, treasures.pot_of_gold, pipe, treasures.clover, treasures.horseshoe],
    zone=ZONE,
    icon_size=(263, 197),
    cell=(183, 165),
    letters=0,
    lines="line/%02d.png",
    films={},
    wild=treasures.harp,
    scatter=treasures.green_hat,
    bonus=treasures.coins,
    scene=village,
    icon=people.leprechaun,
    backgrounds={"clearing": clearing},
    room={"phone": (1064, 640)},
    machine=Machine(
        lines=35,
        box=PHONE,
        tablet=TABLET,
        draws_lines=True,
        behind=behind,
        display=display,
        reel_tags=(None, 4),
        scene_scale=1.12,
    ),
    pictures=moving("IconLady/%04d.png", 70, (176, 187), (0.4433, 0.4433), lass)
    | moving("IconDetective/%04d.png", 61, (209, 191), (0.5, 0.5), people.detective)
    | moving("IconLeprechaun/%04d.png", 40, (181, 199), (0.5, 0.5), people.leprechaun)
    | moving("wildCard/%04d.png", 79, (420, 361), (0.45, 0.25), on_sign("WildCard"), 0.6)
    | moving("bonus/%04d.png", 55, (403, 349), (0.54, 0.27), on_sign("Bonus"), 0.6, gold_coin)
    | moving("scatter/%04d.png", 78, (437, 376), (0.45, 0.25), on_sign("Scatter"), 0.6, treasures.clover)
    | landing("bonusStopping/%04d.png", on_sign("Bonus"))
    | landing("scatterStopping/%04d.png", on_sign("Scatter"))
    | landing("wildCardStopping/%04d.png", on_sign("WildCard"))
    | repeated(f"{ZONE}/iconFrame/%04d.png", 1, 14, [(174, 115, lambda i=i: winning_frame(i)) for i in range(4)])
    | repeated(
        f"{ZONE}/reelGlow/%04d.png",
        1,
        14,
        [(150, 393, lambda i=i: glow((150, 393), (124, 336), "#7ae82c", i)) for i in range(4)],
    )
    | repeated(f"{ZONE}/multiplier/%04d.png", 1, 14, [(170, 170, lambda i=i: burst(i / 6)) for i in range(7)])
    | {
        f"{ZONE}/step_{i}{ending}.png": (190, 190, lambda i=i, lit=lit: step(i, lit))
        for i in range(1, 8)
        for ending, lit in (("", False), ("_lit", True))
    }
    | {
        f"{ZONE}/sign.png": (128, 130, lambda: board(("Rainbow's", "End"))),
        f"{ZONE}/panel.png": (128, 130, lambda: board(())),
        f"{ZONE}/hint.png": (128, 130, lambda: hint(False)),
        f"{ZONE}/hint_wide.png": (560, 84, lambda: hint(True)),
        f"{ZONE}/medal.png": (
            120,
            120,
            lambda: at(60, 60, 0.63, f'<g transform="translate(-30 -30)">{step("", False)}</g>'),
        ),
        f"{ZONE}/leprechaun.png": (190, 300, bare_leprechaun),
        f"{ZONE}/hat.png": (130, 130, treasures.green_hat),
        f"{ZONE}/pot.png": (130, 130, pot),
        f"{ZONE}/pot_pressed.png": (130, 130, pressed(pot)),
        f"{ZONE}/pot_empty.png": (130, 130, lambda: pot(True)),
        f"{ZONE}/bow.png": (160, 96, bow),
    },
    settings={
        "Game": {
            "WinUpdateAnimationDuration": 0.4,
            "SlotMachine": {
                "LogoHintContainer": {
                    "LogoHintsPanelTagPath": "92",
                    "LogoContainerTag": LOGO,
                    "RoundsBeforeFirstHint": 2,
                    "RoundsHintStays": 1,
                    "RoundsBetweenHints": 9,
                    "RoundsBetweenCycles": 9,
                    "CrossfadeDuration": 0.3,
                }
            },
            "Audio": {"music for ambiance": f"{ZONE}_music_Ambiance.mp3"},
        }
    },
    weights={"WildCard": 2.17, "Scatter": 2, "Bonus": 2},
    server={
        "Symbols": {f"Icon{i + 1}": {"PayRule": rule, "Pays": [0, 0, *pays]} for i, (rule, *pays) in enumerate(PAYS)},
        "Features": {"FreeRounds": {"Multiplier": 1}, "GrowingMultiplier": {"Symbol": "Icon4", "Most": 7}},
    },
    bonus_steps=picks([4, 5, 6], [5, 5, 10, 10, 15, 20, 25, 30, 50, 100], more_picks=[1, 2]),
    files={"bonus.ccbi": BONUS, "leprechaun.ccbi": LEPRECHAUN, "pot.ccbi": POT, "scoreboard.ccbi": SCOREBOARD},
    sounds={f"{ZONE}_sfx_{name}.wav": file for name, file in SOUNDS.items()}
    | {
        f"{ZONE}_music_{name}.mp3": f"Music/{file}.ogg"
        for name, file in {
            "Ambiance": "rounds_2",
            "SpinA": "rounds_1",
            "SpinB": "rounds_3",
            "Free_Spins_Music": "free_rounds",
            "Bonus_Music": "bonus_game",
        }.items()
    },
    texts={
        "pick_bonus_title": "Rainbow's end",
        "pick_bonus_rules": (
            "One of the leprechauns has your picks under his hat. Then look into the pots: gold is added up, and a clue"
            " brings more picks."
        ),
        "ZaderaveziVaza_Bonus_FlyingMultiplier": "%d",
        "ZaderaveziVaza_Bonus_FlyingClue": "+%d",
        "ZaderaveziVaza_Bonus_CalcDesc_Regular": "Your gold x bet per line",
        "ZaderaveziVaza_Bonus_CalcDesc_ScatterMult": "Your gold x bet per line x free spins' multiplier",
        "ZaderaveziVaza_Bonus_CalcDesc_BonusMult": "Your gold x bet per line x bonus multiplier",
        "ZaderaveziVaza_Bonus_CalcDesc_ScatterBonusMult": "Your gold x bet per line x free spins' and bonus multiplier",
    },
    symbol_size=ByDevice((233.4, 174.8), (263, 197)),
    animations={
        "Icon5": film(
            f"{ZONE}/IconLady/%04d.png",
            size=ByDevice((155.9, 165.2), (176.3, 186.8)),
            anchor=ByDevice((0.445, 0.45), (0.4433, 0.4433)),
        ),
        "Icon6": film(f"{ZONE}/IconDetective/%04d.png", size=ByDevice((185.2, 169.3), (209, 191))),
        "Icon7": film(f"{ZONE}/IconLeprechaun/%04d.png", size=ByDevice((160, 175.9), (181, 199))),
        "WildCard": film(
            f"{ZONE}/wildCard/%04d.png",
            size=ByDevice((371.3, 319.6), (420, 361)),
            anchor=ByDevice((0.44, 0.25), (0.45, 0.25)),
        ),
        "Bonus": film(
            f"{ZONE}/bonus/%04d.png",
            speed=25,
            repeats=False,
            size=ByDevice((356.3, 308.3), (403, 348.7)),
            anchor=ByDevice((0.55, 0.25), (0.54, 0.27)),
        ),
        "Scatter": film(
            f"{ZONE}/scatter/%04d.png",
            speed=25,
            repeats=False,
            size=ByDevice((386.3, 332.5), (437, 376)),
            anchor=(0.45, 0.25),
        ),
    },
    mist=178,
    high_rules=[],
    look={
        "HintsGoOn": True,
        "Margins": {"Below": 30, "Above": ByDevice(30, 108)},
        "Bonus": {"Seconds": 2.5, "Landed": lands("bonusStopping")},
        "Scatter": {"Seconds": 2, "Landed": lands("scatterStopping")},
        "FramesShowWithScatter": True,
        "Anticipation": {
            "StoppingGap": 3,
            "Foreground": film(f"{ZONE}/reelGlow/%04d.png", speed=30),
            "ForegroundScale": (1.21, 1.17),
        },
        "Lines": {
            "Seconds": 2.9,
            "SecondsTogether": 1.9,
            "Fade": 0.05,
            "OnlySeveralShowTogether": True,
            "SymbolsStandStillTogether": True,
            "WinSounds": True,
        },
        "Foreground": {
            "Film": film(f"{ZONE}/iconFrame/%04d.png", speed=30),
            "Size": ByDevice((239.8, 158), (261, 172.2)),
        },
        "WinPopups": {"Mega": 1781, "Fade": 0.5},
        "MusicOfNormalRounds": [f"{ZONE}_music_SpinA.mp3", f"{ZONE}_music_SpinB.mp3"],
        "MusicOfFreeRounds": f"{ZONE}_music_Free_Spins_Music.mp3",
    },
    audio=heard(
        f"{ZONE}_sfx_%s.wav",
        {
            "increase lines": "Lines_Up",
            "decrease lines": "Lines_Down",
            "increase bet": "Bet_Up",
            "decrease bet": "Bet_Down",
            "increase autoplay rounds count": "Bet_Up",
            "decrease autoplay rounds count": "Bet_Down",
            "open pay table": "Paytable_Click",
            "close pay table": "Paytable_Click",
            "pay table's next button": "Bet_Up",
            "pay table's previous button": "Bet_Down",
            "stop reel": "Reel_Stop%d",
            "going crazy reel": "Going_Crazy",
            "regular win": "Regular_Win",
            "all lines animation": "",
            "bonus win": "Bonus_Icon_Win",
            "scatter win": "Scatter_Icon_Win",
            "scatter summary pop-up": "Summary_Windows",
            "spin button": "Spin_Button",
        },
    )
    | {
        "IconsAudio": {
            "Detective": f"{ZONE}_sfx_Detective_Win.wav",
            "Leprechaun": f"{ZONE}_sfx_Leprechaun_Win.wav",
            "Woman": f"{ZONE}_sfx_Woman_Win.wav",
        }
    },
    rules=(
        ("WildCard", "The harp stands for every symbol but the hat and the coins on their signs."),
        (
            "Scatter",
            (
                "Three hats anywhere bring eight free spins. In them each pot of gold raises the multiplier of all"
                " wins, up to seven."
            ),
        ),
        ("Bonus", "Three coin signs anywhere lead to the leprechauns."),
    ),
)
