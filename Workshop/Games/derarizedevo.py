"""Bubble Buddies: round creatures in the sea blow up, and a tank fills until it pays."""
import math
from functools import partial

from draw import rounded, shape, star, symbol, text
from fields_kit import cells
from game_files import FallingItems
from layouts import (
    GOLD,
    MIDDLE,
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
    sprite,
    timeline,
    title,
)
from motifs import circle, curve, ellipse, scaled
from motifs.scenery import underwater
from sheets import gradients
from slot_kit import BoardGame, medal

ZONE, PREFIX = "derarizedevo", "Derarizedevo"
INK = "#10244c"

# ---- Creatures, in boxes of 130 × 130. What grows on them is behind their bodies

TUFTS = {
    "curl": curve("M65,30 q-4,-22 12,-20 q12,4 4,12", INK, 13)
    + curve("M65,30 q-4,-22 12,-20 q12,4 4,12", "#7cdc5c", 7),
    "leaf": shape("M65,30 Q44,24 38,4 Q64,2 68,26 Q78,8 98,10 Q92,30 65,30 Z", "#5cc03c", INK, 4),
    "horns": shape("M26,44 Q10,26 20,6 Q30,24 46,28 Z M104,44 Q120,26 110,6 Q100,24 84,28 Z", "#fff0c0", INK, 4),
    "feelers": (
        curve("M50,30 Q46,14 34,12 M80,30 Q84,14 96,12", INK, 6)
        + circle(32, 12, 9, "#ffe27a", INK, 4)
        + circle(98, 12, 9, "#ffe27a", INK, 4)
    ),
    "fins": shape("M22,60 L-2,40 L4,66 L-2,92 L22,84 Z M108,60 L132,40 L126,66 L132,92 L108,84 Z", "#ff9a5c", INK, 4),
    "ears": shape("M26,48 Q6,30 18,10 Q40,10 50,28 Z M104,48 Q124,30 112,10 Q90,10 80,28 Z", "#c08cff", INK, 4),
    "spikes": shape(star(65, 70, 64, 46, 14), "#4c70f0", INK, 4),
    "crown": shape("M36,34 L30,4 L50,18 L65,0 L80,18 L100,4 L94,34 Z", "#ffd84a", "#7a4400", 4),
}
LOOKS = {  # from the cheapest one on: light, full and dark, what grows on it, and its eyes
    "lime": (("#e8ffb8", "#8cdc3c", "#3c8c14"), "curl", 1),
    "peach": (("#fff0d0", "#ffb45c", "#d0641c"), "leaf", 2),
    "aqua": (("#d0fffa", "#3cd4d0", "#0c7c94"), "horns", 3),
    "sunny": (("#fffbd0", "#ffdc3c", "#d08c0c"), "feelers", 2),
    "coral": (("#ffe0d8", "#ff7c6c", "#c0303c"), "fins", 1),
    "grape": (("#f0e0ff", "#a86cf0", "#5a28a8"), "ears", 3),
    "indigo": (("#c8d8ff", "#4a70f0", "#14308c"), "spikes", 2),
    "ruby": (("#ffd0d8", "#f03c5c", "#8c0428"), "crown", 2),
}
KINDS = list(LOOKS)
EXCLUDED = {"Icon2": (4, 2), "Icon4": (8, 3), "Icon6": (12, 5)}  # their levels and multipliers


def face(count, lid=0.0):
    places = {1: [(65, 62, 19)], 2: [(47, 62, 14), (83, 62, 14)], 3: [(36, 64, 11), (65, 54, 13), (94, 64, 11)]}[count]
    if lid >= 1:
        seen = "".join(curve(f"M{x - r},{y} q{r},{r * 0.7:.0f} {2 * r},0", INK, 5) for x, y, r in places)
    else:
        seen = "".join(
            ellipse(x, y, r, r * (1 - lid), "#fff", INK, 3.5)
            + ellipse(x + 2, y + 1, r * 0.5, r * 0.5 * (1 - lid), INK)
            + circle(x + 4, y - 3, r * 0.17, "#fff")
            for x, y, r in places
        )
    return (
        seen
        + shape("M42,86 Q65,116 88,86 Q65,94 42,86 Z", "#6b1028", INK, 4)
        + shape("M54,91 l5,8 l7,-6 Z", "#fff", "none", 0)
    )


def creature(kind, wide=1.0, lid=0.0):
    """`wide` is how flat it has landed."""
    colors, tuft, count = LOOKS[kind]
    body = (
        TUFTS[tuft]
        + circle(65, 70, 48, f"url(#body{kind})", INK, 5)
        + ellipse(44, 42, 15, 8, "#fff", opacity=0.75, turn=-32)
        + face(count, lid)
    )
    return gradients(**{f"body{kind}": colors}) + symbol(
        f'<g transform="translate({65 - 65 * wide * 0.96:.1f} {118 - 118 / wide * 0.96:.1f}) scale({wide * 0.96:.3f}'
        f' {0.96 / wide:.3f})">{body}</g>'
    )


def burst(colors, step):
    """It blows up: 0 to 3."""
    if step == 0:
        return ""
    reach = 16 + 15 * step
    return (
        "".join(
            circle(
                65 + reach * math.cos(a) * (0.7 + 0.3 * (i % 2)),
                65 + reach * math.sin(a) * (0.7 + 0.3 * (i % 2)),
                13 - 3 * step + i % 3 * 2,
                colors[i % 3],
                "#fff",
                2,
                1 - 0.2 * step,
            )
            for i, a in enumerate(math.tau * i / 14 for i in range(14))
        )
        + f'<path d="{star(65, 65, 62 - 6 * step, 26, 10)}" fill="#fffbd0" opacity="{0.9 - 0.25 * step:.2f}"/>'
    )


def swollen(draw):
    return f'<g transform="translate(-3.9 -3.9) scale(1.06)">{draw()}</g>'


def wild(words="WILD"):
    colors = gradients(bodywild=("#fffbd0", "#ff9ad8", "#8c5cf0"))
    return (
        colors
        + symbol(
            shape(star(65, 62, 64, 50, 16), "url(#gold)", "#6b3300", 4)
            + circle(65, 62, 42, "url(#bodywild)", INK, 4)
            + f'<g transform="translate(13 2) scale(0.8)">{face(2)}</g>'
        )
        + text(65, 116, 38, words, "#fffbe8", INK, 12)
    )


def scatter():
    return medal(GAME, partial(creature, "sunny"), "FREE", "SPINS")


def silhouette(kind):
    return (
        '<filter id="grey"><feColorMatrix values="0 0 0 0 0.05  0 0 0 0 0.15  0 0 0 0 0.35  0 0 0 0.75 0"/></filter>'
        f'<g filter="url(#grey)">{creature(kind)}</g>'
    )


def films(name, draw, colors):
    """A creature lands, waits and blows up: the names of the frames, and their pictures."""
    frame = f"{ZONE}/{name}/{name}_"
    still = f"{ZONE}/{name}.png"
    found = {still: (130, 130, draw), f"{frame}blow_0.png": (130, 130, partial(swollen, draw))} | {
        f"{frame}blow_{i}.png": (130, 130, partial(burst, colors, i)) for i in (1, 2, 3)
    }
    if name in LOOKS:
        found |= {
            f"{frame}wait_1.png": (130, 130, partial(creature, name, 1.0, 0.55)),
            f"{frame}wait_2.png": (130, 130, partial(creature, name, 1.0, 1.0)),
            f"{frame}drop_00001.png": (130, 130, partial(creature, name, 1.12)),
            f"{frame}drop_00003.png": (130, 130, partial(creature, name, 0.95)),
        }
    alias = {
        f"{frame}wait_0.png": still,
        f"{frame}drop_00000.png": still,
        f"{frame}drop_00002.png": f"{frame}drop_00001.png" if name in LOOKS else still,
        f"{frame}drop_00004.png": still,
    }
    if name in LOOKS:
        alias |= {
            f"{frame}wait_{i}.png": f"{frame}wait_{same}.png" if same else still
            for i, same in ((3, 2), (4, 2), (5, 1), (6, 0), (7, 0))
        }
    else:
        alias |= {f"{frame}drop_0000{i}.png": still for i in (1, 3)} | {
            f"{frame}wait_{i}.png": still for i in range(1, 8)
        }
    return found | alias


# ---- The field, and the tank beside it

COLUMNS, ROWS, CELL = 6, 5, (80, 80)
SIZE = COLUMNS * CELL[0], ROWS * CELL[1]
CENTER = 544, 334
CORNER = CENTER[0] - SIZE[0] / 2, CENTER[1] - SIZE[1] / 2
TANK, TANK_AT = (84, 396), (834, 136)


def field():
    """With its rim, 520 × 440."""
    return (
        gradients(rim=("#a8fff0", "#2cb0c8", "#0c5c8c"))
        + rounded(4, 4, 512, 432, 28, "url(#rim)", INK, 5)
        + rounded(16, 16, 488, 408, 14, "#0c2c6c", "#e8fffa", 3)
        + cells(COLUMNS, ROWS, CELL, 20, 20, ("#1c4c9c", "#2460b0"), 18)
    )


def glass():
    """110 × 424, behind the water."""
    return (
        gradients(rim=("#ffe9a0", "#e0a030", "#8c5008"))
        + rounded(4, 4, 102, 416, 26, "url(#rim)", "#5c2c00", 5)
        + rounded(13, 14, 84, 396, 16, "#0c2450", "#fff6c0", 2)
    )


def water():
    return (
        '<linearGradient id="water" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#8cfff0"/>'
        '<stop offset="0.2" stop-color="#2cb4f0"/><stop offset="1" stop-color="#1450c0"/></linearGradient>'
        + (
            f'<path d="M0,14 {"q11,-14 22,0 t22,0 " * 3} V430 H0 Z" fill="url(#water)"/>'
            + f'<path d="M0,14 {"q11,-14 22,0 t22,0 " * 3}" fill="none" stroke="#fff" stroke-width="4"/>'
        )
    )


def vortex(step):
    """0 is nothing, 12 is all of it."""
    size = step / 12
    if step == 0:
        return ""
    arms = "".join(
        f'<g transform="translate(60 60) rotate({60 * i + 28 * step}) scale({size:.2f})">'
        f'<path d="M0,0 Q30,-10 34,-34 Q36,-52 12,-57 Q26,-40 16,-26 Q8,-14 0,0 Z" fill="{color}" opacity="0.9"/></g>'
        for i, color in enumerate(("#ff6a9c", "#ffd84a", "#7cf06a", "#5cd8ff", "#a87cff", "#ff9a4a"))
    )
    return arms + circle(60, 60, 9 * size, "#fff")


def luck(turn):
    return (
        f'<g transform="rotate({turn} 110 110)">'
        + f'<path d="{star(110, 110, 106, 84, 14)}" fill="#ffd84a" stroke="#7a4400" stroke-width="5"/></g>'
        + circle(110, 110, 74, "#f03c7c", "#fff", 5)
        + text(110, 104, 40, "GOOD", "#fffbd0", "#5c0428", 9)
        + text(110, 146, 40, "LUCK!", "#fffbd0", "#5c0428", 9)
    )


# ---- Layouts. Timelines move what they name


STATES = [timeline(name, 0.6) for name in ("activate", "deactivate", "show", "hide", "miss", "restore")]
BAR_SYMBOL = layout(
    "A creature on the tank, which is dark until it has been excluded.",
    sprite(f"{ZONE}/peach_shadow.png", (65, 65), tag=2),
    sprite(
        f"{ZONE}/peach.png",
        (65, 65),
        opacity=0,
        tag=1,
        during={
            "activate": {"opacity": [(0, 0), (0.3, 255)], "scale": [(0, 0.4), (0.6, 1, "backOut 2")]},
            "deactivate": fade(255, 0, 0.5),
            "show": fade(0, 255, 0.5),
            "hide": fade(255, 0, 0.5),
        },
    ),
    size=(130, 130),
    timelines=STATES,
)
VALUE = layout(
    "What a creature on the tank multiplies the wins by.",
    label(
        None,
        26,
        (26, 0),
        GOLD,
        stroke=4,
        outline=INK,
        opacity=110,
        tag=1,
        during={
            "activate": {"opacity": [(0, 110), (0.3, 255)], "scale": [(0, 1), (0.3, 1.6), (0.6, 1.3)]},
            "deactivate": fade(255, 110, 0.5),
            "show": {"opacity": [(0, 110), (0.5, 255)], "scale": [(0, 1), (0.5, 1.3)]},
            "hide": fade(255, 110, 0.5),
            "miss": fade(255, 110, 0.5),
            "restore": fade(255, 110, 0.5),
        },
    ),
    timelines=STATES,
)
REST = "Default Timeline"
WAVE = layout(
    "The water's surface.",
    sprite(
        f"{ZONE}/water.png",
        (0, 8),
        anchor=(0.5, 1),
        during={REST: {"position": [(0, -20, 8), (1.2, 20, 8, "sineInOut"), (2.4, -20, 8, "sineInOut")]}},
    ),
    timelines=[timeline(REST, 2.4, next=REST)],
)
BUBBLES = layout(
    "Bubbles rise in the tank.",
    *(
        sprite(
            f"{ZONE}/bubble.png",
            (x, -10),
            scale=scale,
            during={
                REST: {
                    "position": [(0, x, -10), (start, x, -10), (start + 2.4, x + 8, 420)],
                    "opacity": [(0, 0), (start, 190), (start + 2.4, 0)],
                }
            },
        )
        for x, scale, start in ((20, 0.5, 0.1), (62, 0.35, 0.9), (42, 0.7, 1.6))
    ),
    timelines=[timeline(REST, 4, next=REST)],
)
BOOSTER = layout(
    "A friend who is glad about multiplied wins.",
    sprite(
        f"{ZONE}/friend.png",
        (0, 0),
        during={
            REST: {"position": [(0, 0, 0), (1.5, 0, 10, "sineInOut"), (3, 0, 0, "sineInOut")]},
            "win": {
                "position": [(0, 0, 0), (0.3, 0, 60, "sineOut"), (0.6, 0, 0, "sineIn")],
                "rotation": [(0, 0), (0.6, 360)],
            },
        },
    ),
    timelines=[timeline(REST, 3, next=REST), timeline("win", 0.6)],
)
FULL = layout(
    "The tank is full.",
    node(
        sprite("glow.png", (0, 0), scale=(7, 4)),
        title("The tank is full!", (0, 66), size=70, stroke=6, outline=INK),
        label(None, 110, (0, -40), GOLD, stroke=9, outline=INK, tag=1),
        tag=1,
        at=CENTER,
        visible=False,
        during={
            REST: {"visible": [(0, True), (3, False)], "scale": [(0, 0.2), (0.5, 1, "backOut 2"), (2.7, 1.05), (3, 0)]}
        },
    ),
    timelines=[timeline(REST, 3)],
)
SPLASH = layout(
    "Bubbles leave the full tank.",
    *(
        sprite(
            f"{ZONE}/bubble.png",
            (876, 500),
            visible=False,
            during={
                "splash": {
                    "visible": [(0, True)],
                    "position": [
                        (0.05 * i, 876, 500),
                        (0.8 + 0.05 * i, 200 + i * 211 % 820, 130 + i * 157 % 420, "sineOut"),
                        (1.8, 200 + i * 211 % 820, 700),
                    ],
                    "scale": [(0, 0.3), (1, 1.4 + i % 3 * 0.4)],
                }
            },
        )
        for i in range(16)
    ),
    timelines=[timeline("splash", 1.8)],
)

METER = node(
    Node(
        "ClippingNode",
        node(include(f"{ZONE}_wave.ccbi", name="WaveAnimationCBB"), name="WaveAnimationContainer", at=(42, 0)),
        include(f"{ZONE}_bubbles.ccbi", name="BarBubbleAnimationCBB"),
        stencil=f"{ZONE}/tank_mask.png",
        name="water",
    ),
    node(name="VortexAnimationContainer", z=5),
    at=TANK_AT,
    size=TANK,
    name="MultiplierBarMainMeterContainer",
)
GAME_PAGE = page(
    sprite(f"{ZONE}_scene.png", MIDDLE, scale=1.25),
    sprite(f"{ZONE}/title.png", (216, 512), scale=0.32),
    sprite(f"{ZONE}/field.png", CENTER),
    sprite(f"{ZONE}/tank.png", (TANK_AT[0] + 42, TANK_AT[1] + 198)),
    METER,
    Node(
        "ClippingNode",
        Node("Sprite", size=SIZE, position=(0, 0), anchor=(0, 0), tag=566),
        stencil=f"{ZONE}/field_mask.png",
        position=CORNER,
        tag=14,
    ),
    label("+%s", 40, CENTER, GOLD, stroke=5, outline=INK, name="win", z=20, dimensions=(200, 50)),
)
FOREGROUND = page(include(f"{ZONE}_booster.ccbi", at=(220, 262), scale=0.7, name="BoosterCCB"))
VALUES = page(
    node(
        *(include(f"{ZONE}_value.ccbi", visible=False) for _ in EXCLUDED),
        at=TANK_AT,
        size=TANK,
        name="MultiplierValuesContainer",
    ),
    label(None, 28, (TANK_AT[0] + 42, 514), GOLD, stroke=5, outline=INK, name="BigMultiplierValueLabel"),
    include(f"{ZONE}_splash.ccbi", name="BigMultiplierAnimationCBB"),
    include(f"{ZONE}_full.ccbi", name="BigMultiplierPopupCBB"),
)
LAYOUT = layout(
    (
        "The sea. Its pages are the field with the tank, the control bar, the display of free"
        " spins, a friend, and the multipliers."
    ),
    GAME_PAGE,
    include("Layouts/game_control_bar.ccbi"),
    include("Layouts/Games/free_rounds_display.ccbi"),
    FOREGROUND,
    VALUES,
)
BAR_PATHS = (
    {
        name: GAME_PAGE.path(name)
        for name in (
            "WaveAnimationContainer",
            "WaveAnimationCBB",
            "BarBubbleAnimationCBB",
            "VortexAnimationContainer",
            "MultiplierBarMainMeterContainer",
        )
    }
    | {"BoosterCCB": FOREGROUND.path("BoosterCCB")}
    | {
        name: VALUES.path(name)
        for name in (
            "BigMultiplierAnimationCBB",
            "BigMultiplierPopupCBB",
            "BigMultiplierValueLabel",
            "MultiplierValuesContainer",
        )
    }
    | {
        "BigMultiplierPopupValueLabel": VALUES.path("BigMultiplierPopupCBB") + ",1,1",
        "BarSymbolSpriteTagPath": "1",
        "BarSilhouetSpriteTagPath": "2",
    }
)

EXCLUSION = page(
    sprite("glow.png", (568, 330), scale=(6, 5)),
    plate((520, 340), MIDDLE),
    title("A vortex comes!", (568, 440)),
    sprite(
        f"{ZONE}/peach.png",
        (568, 350),
        scale=1.3,
        name="JollyIconSprite",
        during={REST: {"scale": [(0, 0.2), (0.5, 1.3, "backOut 2")], "rotation": [(0, -180), (0.5, 0)]}},
    ),
    label("This kind leaves. From now on it multiplies your wins.", 22, (568, 248), width=440),
    menu(plate_button("GO ON", (568, 190)), name="CloseMenu"),
    tag=1,
)
WELCOME = page(
    plate((760, 460), MIDDLE),
    title("Bubble Buddies", (568, 492)),
    label(
        (
            "Each win lets the water rise. Where it reaches a creature, its kind leaves the field and multiplies all"
            " later wins:"
        ),
        22,
        (568, 424),
        width=660,
    ),
    node(
        *(
            node(
                sprite(f"{ZONE}/{KINDS[int(name[4:]) - 1]}.png", (0, 0)),
                label(KINDS[int(name[4:]) - 1], 34, (0, -80), GOLD, stroke=4, tag=5),
                at=(398 + 170 * i, 318),
            )
            for i, name in enumerate(EXCLUDED)
        ),
        name="values",
    ),
    label("A full tank pays what it has collected", 22, (540, 190), name="words"),
    label(None, 34, (800, 190), GOLD, stroke=4, name="big"),
    menu(plate_button("PLAY", (568, 128), name="play")),
    tag=1,
)


# ---- The pictures by their frames

PICTURES = {
    f"{ZONE}/field.png": (520, 440, field),
    f"{ZONE}/tank.png": (110, 424, glass),
    f"{ZONE}/water.png": (132, 430, water),
    f"{ZONE}/bubble.png": (
        40,
        40,
        lambda: circle(20, 20, 17, "#c8f8ff", "#fff", 3, 0.5) + ellipse(14, 12, 5, 3, "#fff"),
    ),
    f"{ZONE}/tank_mask.png": (*TANK, lambda: rounded(0, 0, *TANK, 15, "#fff")),
    f"{ZONE}/field_mask.png": (*SIZE, lambda: rounded(0, 0, *SIZE, 8, "#fff")),
    f"{ZONE}/divider.png": (
        84,
        8,
        lambda: '<path d="M0,4 H22 M62,4 H84" stroke="#fff" stroke-width="4" opacity="0.6"/>',
    ),
    f"{ZONE}/friend.png": (180, 180, lambda: scaled(1.36, creature("coral"))),
}
for _i, (_kind, _look) in enumerate(LOOKS.items()):
    PICTURES |= films(_kind, partial(creature, _kind), _look[0]) | {
        f"{ZONE}/{PREFIX}Icon{_i + 1}.png": f"{ZONE}/{_kind}.png"
    }
PICTURES |= (
    films("wild", wild, ("#ffd84a", "#ff7cc0", "#8c7cff"))
    | films("scatter", scatter, ("#ffd84a", "#fff", "#5cd8ff"))
    | {f"{ZONE}/{PREFIX}WildCard.png": f"{ZONE}/wild.png", f"{ZONE}/{PREFIX}Scatter.png": f"{ZONE}/scatter.png"}
)
PICTURES |= {
    f"{ZONE}/{KINDS[int(_name[4:]) - 1]}_shadow.png": (130, 130, partial(silhouette, KINDS[int(_name[4:]) - 1]))
    for _name in EXCLUDED
}
PICTURES |= {
    f"{ZONE}/vortex_{i}.png": (120, 120, partial(vortex, i // 3)) if i % 3 == 0 else f"{ZONE}/vortex_{i - i % 3}.png"
    for i in range(37)
}
PICTURES |= {
    f"{ZONE}/luck_{i}.png": (220, 220, partial(luck, 9 * i)) if i < 3 else f"{ZONE}/luck_{i % 3}.png" for i in range(11)
}

SOUNDS = {
    "SoundStartRound": "QZ_startspin",
    "SoundClearGameField": "slots_reels",
    "SoundCompletingEmptySpaceAfterExploding": "SB_tick",
    "SoundWildSpinEffect": "SB_electric",
    "SoundColorfulVortex": "slots_wheel",
    "SoundWaterLevelRising": "DB_sparkle_animation",
    "SoundLevelBackToZero": "SB_collect",
    "SoundBigMultiplierWin": "Gift_Level_Up",
    "PayTableNextPage": "button_click",
    "PayTablePrevPage": "button_click",
}
WHOLE = [1, 1, 2, 2, 3, 3, 5, 6]
PAYS = {
    f"Icon{i + 1}": {
        "PayRule": kind.capitalize(),
        "Pays": [0, 0, WHOLE[i], 3 * WHOLE[i], 10 * WHOLE[i], 40 * WHOLE[i]],
        "Weight": 10 - i // 3,
    }
    for i, kind in enumerate(LOOKS)
}
for _name, (_level, _multiplier) in EXCLUDED.items():
    PAYS[_name]["Item"] = {"ExtraData": f'{{"SymbolMultiplier": {_multiplier}}}'}
GAME = BoardGame(
    PREFIX,
    "Bubble Buddies",
    ("#d0fffa", "#2cb4d8", "#0c3c8c"),
    [f"Icon{i}" for i in range(8, 0, -1)],
    icon=partial(creature, "aqua"),
    scene=underwater,
    note="So many side by side, in a row or in a column, pay that times the bet on a line.",
    weights={"WildCard": 1.75},
    rules=(
        ("WildCard", "Stands for every creature."),
        (
            "Icon4",
            (
                "Each win lets the water in the tank rise. Three kinds leave when it reaches them, and multiply all"
                " later wins by 2, 3 or 5."
            ),
        ),
        (
            "Icon8",
            "Fifteen wins fill the tank: it pays ten times what it has collected. Raise your bet, and it begins anew.",
        ),
        ("Scatter", "Three of them anywhere bring eight free spins, and all wins are doubled."),
    ),
    machine=FallingItems(COLUMNS, ROWS, COLUMNS + ROWS),
    pictures=PICTURES,
    files={
        f"{ZONE}.ccbi": LAYOUT,
        f"{ZONE}_BarSymbolAnimation.ccbi": BAR_SYMBOL,
        f"{ZONE}_value.ccbi": VALUE,
        f"{ZONE}_wave.ccbi": WAVE,
        f"{ZONE}_bubbles.ccbi": BUBBLES,
        f"{ZONE}_booster.ccbi": BOOSTER,
        f"{ZONE}_full.ccbi": FULL,
        f"{ZONE}_splash.ccbi": SPLASH,
        f"{ZONE}_exclusion.ccbi": layout("A kind of creatures leaves.", EXCLUSION, timelines=[timeline(REST, 0.5)]),
        f"{ZONE}_welcome.ccbi": layout("How the tank works.", WELCOME),
    },
    settings={
        "PayTable": {"AtlasDescriptorTags": [ZONE]},
        "Game": {
            "InterfaceFileName": f"{ZONE}.ccbi",
            "PayRuleBasedPseudos": {kind.capitalize(): kind for kind in LOOKS}
            | {"WildCard": "wild", "Scatter": "scatter"},
            "TagPaths": {"LineWinTemplateLabel": GAME_PAGE.path("win")},
            "InfoLayerShouldSlide": True,
            "MultiplierFeature": {
                "TagPaths": BAR_PATHS,
                "SymbolMultiplierKey": "SymbolMultiplier",
                "HeightForSymbolOnBar": 54,
                "DividorScaledSize": (84, 8),
                "DividerLevelSpriteFramePath": f"{ZONE}/divider.png",
                "IconsLocationFrameFormat": f"{ZONE}/%s.png",
                "IconsSilhouettesFrameFormat": f"{ZONE}/%s_shadow.png",
                "BoosterWinTimelineName": "win",
                "BigMultiplierAnimationTimelineName": "splash",
                "ActivateBarSymbolTimelineName": "activate",
                "DeactivateBarSymbolTimelineName": "deactivate",
                "ShowBarSymbolTimelineName": "show",
                "HideBarSymbolTimelineName": "hide",
                "ActivateBarValueTimelineName": "activate",
                "DeactivateBarValueTimelineName": "deactivate",
                "MissBarValueTimelineName": "miss",
                "RestoreMissBarValueTimelineName": "restore",
                "ColorfulVortexAnimationFrameFormat": f"{ZONE}/vortex_%d.png",
                "ColorfulVortexScaledSize": (120, 120),
            },
            "Matrix": {
                "LineWinRewardFormat": "+%s",
                "Timings": {"LineWinRewardPresentationDelay": 0.2},
                "IconSprites": {
                    "IconScaledSize": (76, 76),
                    "IconsLocationFormat": f"{ZONE}/%s",
                    "FallbackIconDummyName": "wild",
                    "DropIconsAnimationFormat": f"{ZONE}/%s/%s_drop_%s.png",
                    "DropAnimationFramesCount": 4,
                    "WaitIconsAnimationFormat": f"{ZONE}/%s/%s_wait_%d.png",
                    "WaitIdleAnimationFramesCount": 8,
                    "BlowIconsAnimationFormat": f"{ZONE}/%s/%s_blow_%d.png",
                    "BlowAnimationFramesCount": 4,
                    "WildBlowAnimationFramesCount": 4,
                },
            },
            "Popup": {
                "Messages": {
                    "MessageGoodLuckFramePath": f"{ZONE}/luck_0.png",
                    "MessageGoodLuckAnimationFormat": f"{ZONE}/luck_%d.png",
                    "MessageGoodLuckScaledSize": (260, 260),
                },
                "ExclusionSymbols": {
                    "LifeDuration": 2.4,
                    "InterfaceFileName": f"{ZONE}_exclusion.ccbi",
                    "AtlasDescriptorTags": ["general", ZONE],
                    "SoundAnteaterFeature": "Gift_Free_Rounds.wav",
                    "TagPaths": {name: "1," + EXCLUSION.path(name) for name in ("CloseMenu", "JollyIconSprite")},
                },
                "VovuviWelcomePopup": {
                    "WelcomePopupKeyForUserDefault": f"{ZONE}_welcomes",
                    "WelcomePopupInterfaceFile": f"{ZONE}_welcome.ccbi",
                    "PlayButtonTagPath": "1," + WELCOME.path("play"),
                    "BigMultiplierValueTagPath": "1," + WELCOME.path("big"),
                    "MultipliersValueTagPath": "1," + WELCOME.path("values"),
                },
                "PublishCoupons": {
                    "MultipleInARowShareCouponNameFormat": f"{PREFIX}%dInARowPublish",
                    "MassiveMultiplierShareCouponName": f"{PREFIX}FullTankPublish",
                },
            },
            "Audio": {name: f"{ZONE}_{name}.wav" for name in SOUNDS}
            | {
                "SoundExplodingAnimationFormat": f"{ZONE}_blow_%s.wav",
                "SoundIdleAnimationFormat": f"{ZONE}_idle_%s.wav",
            },
        },
    },
    server={
        "Symbols": PAYS,
        "PayTable": [{"Item": "CrossRound", "Name": "WinningsCount", "Count": 15, "Value": 10}],
        "Features": {
            "FallingItems": {
                "Excludes": [
                    {"Symbol": name, "Level": level, "Multiplier": multiplier}
                    for name, (level, multiplier) in EXCLUDED.items()
                ]
            },
            "Collection": {"Items": {"WinningsCount": {"Count": 15}}, "Share": 1, "Multipliers": {"10": 1}},
        },
    },
    lobby={
        "ZoneData": {
            "ExclusionSymbols": [PREFIX + name for name in EXCLUDED],
            "MultiplierLevelIndexes": [level for level, _ in EXCLUDED.values()],
        }
    },
    texts={
        f"PublishSpecialEventWindow_Title_{PREFIX}6InARowPublish": "Six buddies in a row!",
        f"PublishSpecialEventWindow_Desc_{PREFIX}6InARowPublish": "Send your friends some.",
        f"PublishSpecialEventWindow_Title_{PREFIX}FullTankPublish": "The tank is full!",
        f"PublishSpecialEventWindow_Desc_{PREFIX}FullTankPublish": "Let your friends swim in coins.",
    },
    sounds={f"{ZONE}_{name}.wav": f"{file}.wav" for name, file in SOUNDS.items()}
    | {f"{ZONE}_blow_{name}.wav": "firework_bang.wav" for name in [*LOOKS, "wild"]}
    | {f"{ZONE}_idle_{name}.wav": "silence.wav" for name in [*LOOKS, "wild", "scatter"]},
)
