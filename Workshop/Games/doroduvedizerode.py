"""Mermaid's Gems: diamonds in a field below the sea, and chests with the pieces of a treasure map."""
import math
from functools import partial

from draw import rounded, shape, star, symbol, text
from fields_kit import cells, line
from game_files import FallingItems, levels
from layouts import (
    CREAM,
    GOLD,
    MIDDLE,
    Node,
    button,
    include,
    label,
    layout,
    menu,
    node,
    page,
    sprite,
    stretched,
    timeline,
    title,
)
from motifs import around, circle, curve, ellipse, figures, people, treasures
from motifs.scenery import underwater
from sheets import alone, gradients
from slot_kit import BoardGame, emblem, medal

ZONE, PREFIX = "doroduvedizerode", "DiamondTreasure"
INK = "#0c1c4c"
GEMS = [
    treasures.topaz,
    treasures.aquamarine,
    treasures.amethyst,
    treasures.emerald,
    treasures.onyx,
    treasures.sapphire,
    treasures.ruby,
    None,
]


def brilliant():
    return symbol(
        shape("M30,26 H100 L122,54 L65,116 L8,54 Z", "url(#blue)", "#0b3f9c", 5)
        + '<path d="M30,26 L44,54 L65,26 L86,54 L100,26 M8,54 H122 M44,54 L65,116 L86,54" fill="none" stroke="#fff"'
        ' stroke-width="3" opacity="0.8" stroke-linejoin="round"/><path d="M30,26 L44,54 H8 Z M65,26 L44,54 H86 Z"'
        ' fill="#fff" opacity="0.5"/>'
    )


GEMS[-1] = brilliant


def lit(draw):
    """The same gem full of light."""
    return (
        '<filter id="lit"><feColorMatrix values="0.55 0 0 0 0.5  0 0.55 0 0 0.5  0 0 0.55 0 0.45  0 0 0 1 0"/></filter>'
        f'<circle cx="65" cy="65" r="65" fill="url(#glow)" opacity="0.8"/><g filter="url(#lit)">{draw()}</g>'
    )


def wild():
    return emblem(GAME, people.mermaid, "WILD")


def scatter():
    return medal(GAME, shell, "FREE", "SPINS")


def bonus():
    return medal(GAME, treasures.chest, "", "BONUS")


def shell():
    ribs = "".join(
        curve(f"M65,112 L{65 + 58 * math.sin(a):.0f},{74 - 56 * math.cos(a):.0f}", "#d03a8c", 4, 0.7)
        for a in (-1.1, -0.66, -0.22, 0.22, 0.66, 1.1)
    )
    return gradients(gemShell=("#fff0f8", "#ff9ad0", "#c83c8c")) + symbol(
        shape(
            (
                "M65,116 L44,110 Q4,84 8,50 Q20,34 32,34 Q40,16 56,20 Q65,8 74,20 Q90,16 98,34 Q110,34 122,50 Q126,84"
                " 86,110 Z"
            ),
            "url(#gemShell)",
            "#6b0c4c",
            5,
        )
        + ribs
        + circle(65, 74, 15, "#fff", "#c8b0d8", 3)
    )


# ---- The field. Its cells lie within nine tenths of it

FIELD, CELL = (480, 450), (480 * 0.18, 450 * 0.18)
LEFT, BOTTOM = 568 - FIELD[0] / 2, 112


def field():
    """With its rim, 516 × 486."""
    pearls = "".join(
        circle(x, y, 5.5, "#fff8ff", "#8a6ab0", 1.5)
        for x, y in [(30 + 38 * i, y) for i in range(13) for y in (10, 476)]
        + [(x, 48 + 39 * i) for i in range(11) for x in (10, 506)]
    )
    return (
        gradients(gemRim=("#8cf0e4", "#1c94a8", "#0c4c6c"))
        + rounded(3, 3, 510, 480, 30, "url(#gemRim)", INK, 6)
        + rounded(17, 17, 482, 452, 20, "#0c2c64", "url(#gold)", 4)
        + cells(5, 5, CELL, 42, 40.5)
        + pearls
    )


ROW, COLUMN = (round(5 * CELL[0]), round(CELL[1])), (round(CELL[0]), round(5 * CELL[1]))


def card():
    """184 × 180: three wins fit below its head."""
    return (
        gradients(gemPaper=("#fff8e0", "#f0d49a", "#c89a54"))
        + rounded(3, 3, 178, 174, 16, "url(#gemPaper)", "#5c3210", 5)
        + rounded(12, 42, 160, 126, 10, "#4cb8cc", "#0c4c5c", 3)
        + text(92, 33, 24, "WINS", "#8c3a0c", "#fff0c8", 4)
    )


# ---- The mermaid. Her fin moves by itself where she is large


def mermaid():
    """420 × 512."""
    drawn = people.mermaid(lambda **look: figures.standing(("hip", "wave"), **look))
    return figures.placed(237, 385 * 1.6 - 76, 1.6, drawn)


def fin():
    """180 × 200; it grows out of the middle of its lower edge."""
    return f'<g transform="translate(155.6 -114) scale(1.6)">{figures.fin()}</g>'


def small_mermaid():
    """250 × 300."""
    return f'<g transform="translate(102 4) scale(0.92)">{alone(figures.fin())}</g>' + figures.placed(
        161.8, 312, 0.92, people.mermaid(lambda **look: figures.standing(("hip", "hip"), **look))
    )


def bubble(size=120):
    half = size / 2
    return (
        '<radialGradient id="gemBubble"><stop offset="0.6" stop-color="#8ce8ff" stop-opacity="0.35"/>'
        '<stop offset="0.92" stop-color="#d8f8ff" stop-opacity="0.85"/><stop offset="1"'
        ' stop-color="#fff"/></radialGradient>'
        + circle(half, half, half - 3, "url(#gemBubble)", "#e8fcff", 2)
        + ellipse(half * 0.62, half * 0.5, half * 0.2, half * 0.1, "#fff", opacity=0.9, turn=-35)
    )


def sea_band():
    """1700 × 384: what the loading screen shows of the sea."""
    weeds = "".join(
        curve(
            f"M{x},360 q{18 if i % 2 else -18},-40 0,-80 q{-18 if i % 2 else 18},-40 0,-{40 + i * 17 % 50}",
            ("#1c9c5c", "#2cb88c", "#8c3cb0")[i % 3],
            12,
            0.8,
        )
        for i, x in enumerate(range(40, 1700, 74))
    )
    bubbles = "".join(
        circle(i * 397 % 1700, 40 + i * 151 % 280, 4 + i % 5 * 3, "none", "#d8f8ff", 2.5, 0.6) for i in range(46)
    )
    rays = "".join(
        f'<path d="M{x},0 l60,0 l{120 + i * 20},384 l-150,0 Z" fill="#fff" opacity="0.09"/>'
        for i, x in enumerate(range(60, 1600, 190))
    )
    edges = "".join(
        curve("M-10,%d " % y + " ".join(f"q21,{bend} 42,0" for _ in range(42)), "#6b3300", 16)
        + curve("M-10,%d " % y + " ".join(f"q21,{bend} 42,0" for _ in range(42)), "#ffd84a", 10)
        for y, bend in ((12, 12), (372, -12))
    )
    return (
        gradients(gemSea=("#2cc8e8", "#1474c8", "#0c2c7c"))
        + f'<rect width="1700" height="384" fill="url(#gemSea)"/>{rays}{weeds}{bubbles}{edges}'
    )


# ---- The chests, a colour for each step, and the map

WOOD = [
    ("#ffb46a", "#b8601c", "#5c2a08"),
    ("#a8e07a", "#3c8c2c", "#0c400c"),
    ("#ff9a8c", "#c8202c", "#5c0410"),
    ("#b8d8ff", "#3a74d0", "#0c2864"),
    ("#e0b8ff", "#8c3cd0", "#380864"),
]


# The prize on an open chest has a colour for each step, too: light ones, but for the third and the fifth.
SIGNS = ["#3c1470", "#14103c", "#fff6dc", "#14103c", "#fff6dc"]


def chest(step, state):
    """160 × 150."""
    wood = gradients(**{f"gemWood{step}": WOOD[step]})
    box = (
        rounded(14, 72, 132, 66, 9, f"url(#gemWood{step})", INK, 5)
        + rounded(12, 66, 136, 14, 5, "url(#gold)", "#6b3300", 3)
        + "".join(rounded(x, 72, 13, 66, 2, "url(#darkGold)", "#6b3300", 2) for x in (28, 119))
    )
    if state == "closed":
        return wood + symbol(
            shape("M14,72 Q14,20 80,18 Q146,20 146,72 Z", f"url(#gemWood{step})", INK, 5)
            + curve("M34,72 Q36,34 60,24 M126,72 Q124,34 100,24", "#f0a21a", 9)
            + box
            + rounded(64, 58, 32, 36, 7, "url(#gold)", "#6b3300", 4)
            + circle(80, 74, 5, INK)
        )
    lid = shape("M18,58 Q8,6 80,4 Q152,6 142,58 L134,66 H26 Z", f"url(#gemWood{step})", INK, 5) + shape(
        "M28,60 Q24,18 80,16 Q136,18 132,60 Z", "#2c0c1c", INK, 3
    )
    sign = rounded(3, 50, 154, 58, 13, SIGNS[step], INK, 9) + rounded(3, 50, 154, 58, 13, "none", "url(#gold)", 4)
    if state == "empty":
        return wood + symbol(lid + box + sign)
    heap = "".join(
        circle(x, y, 13, "url(#gold)", "#7a4303", 2.5)
        for x, y in ((42, 62), (64, 54), (86, 50), (108, 56), (122, 64), (54, 66), (78, 64), (98, 66))
    )
    return (
        wood
        + '<circle cx="80" cy="50" r="58" fill="url(#glow)"/>'
        + symbol(lid + heap + f'<g transform="translate(58 14) scale(0.34)">{treasures.ruby()}</g>' + box + sign)
    )


def treasure_map(pieces, fading=0.0):
    """260 × 180: torn into four, and the next piece comes into view."""
    outlines = (
        "M10,14 L136,8 L128,60 L140,92 L8,96 Z",
        "M136,8 L250,14 L252,90 L140,92 L128,60 Z",
        "M8,96 L140,92 L130,130 L138,172 L12,168 Z",
        "M140,92 L252,90 L248,170 L138,172 L130,130 Z",
    )
    route = curve("M36,44 Q80,30 100,66 T150,96 Q190,110 182,64 Q210,30 226,120", "#c8202c", 6).replace(
        'stroke-linecap="round"', 'stroke-linecap="round" stroke-dasharray="12 11"'
    )
    island = (
        shape(
            "M30,40 Q70,16 110,44 Q150,30 190,56 Q236,70 226,120 Q190,160 140,146 Q90,164 60,130 Q20,110 30,40 Z",
            "#e0b464",
            "#8c5c1c",
            3,
        )
        + route
        + curve("M212,124 l24,24 M236,124 l-24,24", "#c8202c", 9)
        + "".join(
            shape(f"M{x},{y} l12,-24 l12,24 Z", "#a87434", "#6b3c10", 2.5) for x, y in ((64, 112), (84, 118), (156, 66))
        )
    )
    body = gradients(gemMap=("#fff4d0", "#f0d49a", "#d8b06a"))
    for i, path in enumerate(outlines):
        shown = 1 if i < pieces else fading if i == pieces else 0
        body += (
            f'<path d="{path}" fill="#000" opacity="0.25"/><path d="{path}" fill="none" stroke="#fff"'
            ' stroke-width="2.5" stroke-dasharray="7 7" opacity="0.6"/>'
        )
        if shown:
            body += (
                f'<clipPath id="gemPiece{i}"><path d="{path}"/></clipPath><g opacity="{shown}">'
                f'<g clip-path="url(#gemPiece{i})"><rect width="260" height="180" fill="url(#gemMap)"/>{island}</g>'
                f'<path d="{path}" fill="none" stroke="#8c5c1c" stroke-width="3"/></g>'
            )
    return body


def smoke(part):
    """100 × 100."""
    return (
        f'<g opacity="{0.9 * (1 - part):.2f}">'
        + "".join(circle(x, y, 8 + 9 * part, "#e8f4ff", "#a8c8e0", 1) for x, y in around(50, 50, 8 + 26 * part, 8))
        + "</g>"
    )


# ---- Layouts


def game_layout():
    def cell(column, row):
        return LEFT + 24 + CELL[0] * (column + 0.5), BOTTOM + 22.5 + CELL[1] * (row + 0.5)

    lines = [sprite("DiamondTreasureLineV.png", cell(i, 2), tag=119 + i) for i in range(5)] + [
        sprite("DiamondTreasureLineH.png", cell(2, i), tag=124 + i) for i in range(5)
    ]
    middle = (568, BOTTOM + FIELD[1] / 2)
    return layout(
        (
            "The field of gems. Its pages are the field with the card of wins, the control"
            " bar, and the display of free spins."
        ),
        page(
            sprite(f"{ZONE}_scene.png", MIDDLE, scale=1.25),
            sprite(f"{ZONE}/title.png", (224, 535), scale=0.36),
            sprite(f"{ZONE}/mermaid.png", (888, 262)),
            sprite(f"{ZONE}/field.png", middle),
            *lines,
            sprite(f"{ZONE}/card.png", (236, 416), tag=567),
            node(tag=568, at=(236, 416)),
            sprite(f"{PREFIX}Bonus.png", (862, 500), scale=0.62, tag=569),
            sprite(f"{PREFIX}Scatter.png", (948, 500), scale=0.62, tag=570),
            Node("Sprite", size=FIELD, anchor=(0.5, 0.5), position=middle, tag=566),
            sprite(f"{ZONE}/shine.png", middle, scale=4, tag=571),
            label(None, 84, middle, GOLD, font="Fonts/LobsterTwo-BoldItalic.otf", stroke=8, outline=INK, tag=565, z=18),
        ),
        include("Layouts/game_control_bar.ccbi"),
        include("Layouts/Games/free_rounds_display.ccbi"),
    )


STAGES = "Big Win", "Mega Win", "Epic Win"
MEGA_WIN = layout(
    "A large win between gems that rain down.",
    page(
        include("Layouts/Games/mega_win.ccbi", tag=1),
        node(
            Node("ParticleSystem", particles=f"{ZONE}_rain.plist", position=(300, 660)),
            Node("ParticleSystem", particles=f"{ZONE}_rain.plist", position=(836, 660)),
            tag=2,
        ),
        tag=1,
    ),
    timelines=[timeline(name, 6) for name in ("Default Timeline", *STAGES)],
)
RAIN = """<?xml version="1.0" encoding="UTF-8"?>
<plist version="1.0">
<dict>
	<key>mostParticles</key><string>40</string>
	<key>emissionRate</key><string>12</string>
	<key>life</key><string>3 0.5</string>
	<key>spread</key><string>260 20</string>
	<key>angle</key><string>270 10</string>
	<key>belonging</key><string>grouped</string>
	<key>startSize</key><string>40 14</string>
	<key>endSpin</key><string>360 180</string>
	<key>gravity</key><string>0 -120</string>
	<key>speed</key><string>120 40</string>
	<key>frame</key><string>DiamondTreasureIcon8.png</string>
</dict>
</plist>
"""

SIZE = 2272, 1280
CHESTS = [(446 + 345 * i, 420 + 40 * (i % 2)) for i in range(5)]


def step_page(step):
    closed = [
        Node(
            "SpriteMenuItem",
            normal=f"{ZONE}/chest_{step}_closed.png",
            anchor=(0.5, 0.5),
            position=place,
            scale=2,
            tag=200 + i + 15 * step,
        )
        for i, place in enumerate(CHESTS)
    ]
    opened = [
        sprite(f"{ZONE}/chest_{step}_{state}.png", place, scale=2, tag=200 + i + 15 * step + offset)
        for state, offset in (("empty", 5), ("full", 10))
        for i, place in enumerate(CHESTS)
    ]
    return page(menu(*closed, *opened, tag=1), size=SIZE)


WELCOME = page(  # below the map and the win
    stretched("plate.png", (28, 27, 28, 27), (700, 350), (1136, 390), scale=2),
    sprite("rays.png", (1136, 390), scale=4.5, opacity=60, tag=103),
    title("pick_bonus_title", (1136, 620), size=110, stroke=6),
    label("pick_bonus_rules", 52, (1136, 420), width=1200, stroke=4),
    menu(button("plate", (1136, 180), "START", size=(250, 56), states=(), font_size=26, scale=2.3, tag=100), tag=1),
    size=SIZE,
)


def bonus_layout():
    return layout(
        "The chests. Its pages are the sea with the map, a free one, the summary, the welcome, and the steps.",
        page(
            sprite(f"{ZONE}_scene.png", (1136, 640), scale=2.5),
            sprite("map1.png", (1136, 905), scale=1.5, tag=500),
            stretched("plate.png", (28, 27, 28, 27), (170, 56), (470, 930), scale=2),
            label("WIN", 40, (470, 1030), GOLD, stroke=4, outline=INK),
            label(None, 62, (470, 932), CREAM, stroke=4, outline=INK, tag=400),
            label(None, 62, (1136, 140), "#ffffff", stroke=6, outline=INK, tag=401),
            size=SIZE,
        ),
        page(size=SIZE),
        include("Layouts/Bonus/fixed_options_summary.ccbi"),
        WELCOME,
        *(step_page(step) for step in range(5)),
        size=SIZE,
    )


# ---- The pictures by their frames

PICTURES = {
    f"{ZONE}/field.png": (516, 486, field),
    f"{ZONE}/card.png": (184, 180, card),
    f"{ZONE}/shine.png": (160, 160, lambda: '<circle cx="80" cy="80" r="80" fill="url(#glow)"/>'),
    f"{ZONE}/mermaid.png": (250, 300, small_mermaid),
    "DiamondTreasureLineH.png": (*ROW, partial(line, *ROW)),
    "DiamondTreasureLineV.png": (*COLUMN, partial(line, *COLUMN)),
    "DiamondTreasureLine_activeH.png": (*ROW, partial(line, *ROW, True)),
    "DiamondTreasureLine_activeV.png": (*COLUMN, partial(line, *COLUMN, True)),
}


def add(name, draw, size=130):
    PICTURES[f"{PREFIX}{name}.png"] = (size, size, draw)
    PICTURES[f"{ZONE}/{PREFIX}{name}.png"] = f"{PREFIX}{name}.png"


for _i, _draw in enumerate(GEMS, 1):
    add(f"Icon{_i}", _draw)
    PICTURES[f"{PREFIX}Icon{_i}_active.png"] = (130, 130, partial(lit, _draw))
add("WildCard", wild)
PICTURES[f"{PREFIX}WildCard_active.png"] = (130, 130, partial(lit, wild))
add("Scatter", scatter)
add("Bonus", bonus)
for _i in range(6):
    PICTURES[f"{ZONE}/sparkle_{_i + 1:02}.png"] = (
        100,
        100,
        lambda i=_i: "".join(
            f'<path d="{star(x, y, 14 - abs(2.5 - i) * 2.4, 3, 4)}" fill="#fff"/>'
            for x, y in around(50, 50, 10 + 6 * i, 6, 0.3 * i)
        ),
    )
CHEST_PICTURES = {
    f"{ZONE}/chest_{step}_{state}.png": (160, 150, partial(chest, step, state))
    for step in range(5)
    for state in ("closed", "empty", "full")
} | {"map1.png": (260, 180, partial(treasure_map, 0))}
for _piece in range(4):
    for _i in range(6):
        CHEST_PICTURES[f"map{6 * _piece + _i + 2}.png"] = (
            (260, 180, partial(treasure_map, _piece, (0.35, 0.7, 1)[_i // 2]))
            if _i % 2 == 0
            else f"map{6 * _piece + _i + 1}.png"
        )
for _i in range(18):
    CHEST_PICTURES[f"smoke_000{_i:02}.png"] = (
        (100, 100, partial(smoke, _i / 17)) if _i % 3 == 0 else f"smoke_000{_i // 3 * 3:02}.png"
    )

LOADING = {
    "doroduve_dizerode_preload_background.png": (1700, 384, sea_band),
    "doroduve_dizerode_preload_tail.png": (180, 200, fin),
    "doroduve_dizerode_preload_mermaid.png": (420, 512, mermaid),
    "doroduve_dizerode_preload_buble.png": (120, 120, bubble),
}
SOUNDS = {
    "Spin": "slots_reel_stop",
    "Explosion": "firework_bang",
    "ScatterBonusAnimation": "Gift_Free_Rounds",
    "BonusPick": "slots_win",
    "BonusFail": "slots_reel_stop",
    "BonusScrollOpen": "QZ_startspin",
    "BonusScrollClose": "SB_enter",
} | {f"Line{i}": ("SB_tick", "SB_Light", "DB_sparkle_animation")[i % 3] for i in range(1, 11)}
CHEERS = [
    "Splash!",
    "Glittering!",
    "Deep sea luck!",
    "What a catch!",
    "Sparkling!",
    "Treasure!",
    "Wave of gems!",
    "Royal riches!",
    "Ocean of gems!",
]
PLACES = ["first", "second", "third", "fourth", "last"]
GAME = BoardGame(
    PREFIX,
    "Mermaid's Gems",
    ("#8cf0e4", "#1c94a8", "#0c3c6c"),
    [f"Icon{i}" for i in range(8, 0, -1)],
    icon=people.mermaid,
    scene=underwater,
    room={"tablet": (0, 672)},
    note="So many side by side, in a row or in a column, pay that times the bet on a line.",
    weights={"WildCard": 4.5},
    rules=(
        ("WildCard", "Stands for every gem."),
        ("Scatter", "Three shells anywhere bring eight free spins, and all wins are doubled."),
        (
            "Bonus",
            (
                "Three chests anywhere lead to the treasure. Open one on each level: the full ones also hold a piece of"
                " the map."
            ),
        ),
    ),
    machine=FallingItems(),
    bonus=bonus,
    bonus_steps=levels([5, 8, 10, 15, 20], [8, 12, 20, 30], [12, 20, 30, 50], [20, 30, 50, 80], [40, 60, 100, 200]),
    pictures=PICTURES,
    more_sheets={"chests": CHEST_PICTURES},
    loading=LOADING,
    files={
        f"{ZONE}.ccbi": game_layout(),
        f"{ZONE}_mega_win.ccbi": MEGA_WIN,
        f"{ZONE}_rain.plist": RAIN,
        f"{ZONE}_bonus_tablet.ccbi": bonus_layout(),
        f"{ZONE}_bonus_tablet_simplifications.ccbi": bonus_layout(),
    },
    settings={
        "Game": {
            "InterfaceFileName": f"{ZONE}.ccbi",
            "LineSparkles": f"frames:6, frameRate:14 @ size:(130*130) @{ZONE}/sparkle_%02d.png",
            "Popup": {
                "MegaWin": {
                    "ccbFileName": f"{ZONE}_mega_win.ccbi",
                    "AtlasDescriptorTags": ["general", ZONE],
                    "WinAmountLabelTagPath": "1,1,1,2",
                    "CoLaunchedCCBsTagPaths": ["1,1"],
                    "ParticlesContainerNodeTagPath": "1,2",
                }
            },
        },
        "PayTable": {"AtlasDescriptorTags": [ZONE]},
        "Bonus": {
            "InterfaceFileName": f"{ZONE}_bonus_tablet.ccbi",
            "InterfaceType": "ccb",
            "AtlasDescriptorTags": ["general", ZONE, f"{ZONE}_chests"],
        },
    },
    server={"Symbols": {f"Icon{i}": {"PayRule": f"{PREFIX}Icon{i}"} for i in range(1, 9)}},
    texts={f"diamonds_motivation_label_{i}": words for i, words in enumerate(CHEERS, 2)}
    | {f"diamonds_bonus_select_{i}": f"Open the {place} chest!" for i, place in enumerate(PLACES, 1)}
    | {
        "GameOver": "Empty",
        "pick_bonus_title": "The treasure map",
        "pick_bonus_rules": "Open a chest on each level. All that they hold is added up, until one is empty.",
        "PublishSpecialEventWindow_Title_DoroduveDizerode5InARowPublish": "Five gems in a row!",
        "PublishSpecialEventWindow_Desc_DoroduveDizerode5InARowPublish": "Show your friends how they sparkle.",
    },
    sounds={f"Diamonds{name}.wav": f"{file}.wav" for name, file in SOUNDS.items()}
    | {
        "DiamondsBackgroundMusic.mp3": "Music/rounds_2.ogg",
        "DiamondsFreeSpinsBackgroundMusic.mp3": "Music/free_rounds.ogg",
        "DiamondsBonusBackgroundMusic.mp3": "Music/bonus_game.ogg",
    },
)
