"""Pearl Bay."""
import math

from draw import at, shape, symbol
from draw_bonus_shells import INK, closed, coral, portrait, treasure_shell, water, weed
from motifs import eyes, shine
from motifs.emblems import pirate
from sheets import gradients
from slot_kit import PlainGame


# ---- Symbols, each in a box of 130 × 130


def turtle():
    plates = "".join(
        f'<path d="M{x},{y - 13} l12,7 v13 l-12,7 l-12,-7 v-13 Z"/>'
        for x, y in ((56, 62), (84, 62), (70, 40), (70, 84), (42, 84), (98, 84))
    )
    return gradients(armour=("#ffd98a", "#c27a2a", "#6b3408"), flipper=("#c8ff9a", "#4ab83c", "#12601c")) + symbol(
        shape("M40,94 Q22,122 34,126 Q56,120 62,98 Z M92,94 Q112,122 120,112 Q122,94 104,82 Z", "url(#flipper)", INK, 4)
        + shape("M32,66 Q-6,62 6,34 Q20,18 38,36 Q46,48 42,64 Z", "url(#flipper)", INK, 4)
        + shape("M30,92 Q28,26 74,24 Q120,28 118,92 Q74,112 30,92 Z", "url(#armour)", INK, 4)
        + f'<g fill="none" stroke="#6b3408" stroke-width="3.5" opacity="0.65">{plates}</g>'
        + shape("M26,88 Q74,112 122,88 L118,100 Q74,122 30,100 Z", "#ffe9b0", INK, 3)
        + eyes((18, 42), radius=6)
        + '<path d="M10,54 Q18,60 26,54" fill="none" stroke="#0c3a10" stroke-width="3.5" stroke-linecap="round"/>'
        + shine(58, 38, 12, 5)
    )


def seahorse():
    fins = "".join(f'<path d="M{x},{y} l16,-5 l-4,13 Z"/>' for x, y in ((89, 46), (92, 60), (92, 74)))
    bands = "".join(f'<path d="M{x},{y} q13,7 27,1"/>' for x, y in ((58, 58), (59, 70), (60, 82), (56, 94)))
    return gradients(body=("#ffe27a", "#ff9a2e", "#c2481a"), fin=("#fff3a0", "#ffb21e")) + symbol(
        f'<g fill="url(#fin)" stroke="{INK}" stroke-width="3" stroke-linejoin="round">{fins}</g>'
        + shape(
            (
                "M50,14 Q58,2 64,12 Q74,2 80,16 Q96,24 92,44 Q102,82 78,104 Q66,116 52,110 Q44,104 50,96 Q56,92 62,98"
                " Q54,82 58,62 Q54,52 44,50 L18,52 Q10,46 16,38 L40,34 Q40,20 50,14 Z"
            ),
            "url(#body)",
            INK,
            4,
        )
        + f'<g fill="none" stroke="#a83c10" stroke-width="3.5" opacity="0.7" stroke-linecap="round">{bands}</g>'
        + '<circle cx="62" cy="32" r="10" fill="#fff" stroke="#2c0a3c" stroke-width="3"/>'
        + eyes((60, 32), radius=6)
        + shine(76, 24, 7, 4)
    )


def crab():
    claw = shape(
        "M34,62 Q10,60 12,36 Q2,26 10,8 Q22,12 26,24 Q30,10 42,8 Q52,26 40,40 Q34,46 40,58 Z", "url(#crust)", INK, 4
    )
    legs = "".join(f'<path d="M{x},{y} q-16,4 -20,18" />' for x, y in ((40, 94), (34, 84), (50, 102)))
    side = claw + (
        f'<g fill="none" stroke="{INK}" stroke-width="12" stroke-linecap="round">{legs}</g><g fill="none"'
        f' stroke="#f0503a" stroke-width="6" stroke-linecap="round">{legs}</g>'
    )
    return gradients(crust=("#ffb08a", "#f0402a", "#8c0c14")) + symbol(
        side
        + f'<g transform="translate(130 0) scale(-1 1)">{side}</g>'
        + '<path d="M52,60 V42 M78,60 V42" stroke="#2c0a3c" stroke-width="9"/><path d="M52,60 V42 M78,60 V42"'
        ' stroke="#f0503a" stroke-width="4"/>'
        + shape("M65,54 Q112,54 110,84 Q104,114 65,114 Q26,114 20,84 Q18,54 65,54 Z", "url(#crust)", INK, 4)
        + "".join(f'<circle cx="{x}" cy="38" r="12" fill="#fff" stroke="{INK}" stroke-width="4"/>' for x in (52, 78))
        + eyes((54, 39), (76, 39), radius=6)
        + '<path d="M48,84 Q65,102 82,84" fill="none" stroke="#5c000c" stroke-width="5" stroke-linecap="round"/>'
        + shine(44, 68, 10, 5)
    )


def starfish():
    points = [
        (65 + r * math.sin(math.radians(a)), 68 - r * math.cos(math.radians(a)))
        for i, (r, a) in enumerate((60 if i % 2 == 0 else 27, i * 36) for i in range(10))
    ]
    path = f"M{(points[-1][0] + points[0][0]) / 2:.1f},{(points[-1][1] + points[0][1]) / 2:.1f} "
    path += "".join(
        f"Q{x:.1f},{y:.1f} {(x + nx) / 2:.1f},{(y + ny) / 2:.1f} "
        for (x, y), (nx, ny) in zip(points, points[1:] + points[:1])
    )
    dots = "".join(
        f'<circle cx="{65 + r * math.sin(math.radians(a)):.1f}" cy="{68 - r * math.cos(math.radians(a)):.1f}"'
        f' r="{3.6 - r / 30:.1f}"/>'
        for a in range(0, 360, 72)
        for r in (26, 34, 41)
    )
    return gradients(skinny=("#ffb0e8", "#e83cb0", "#80106c")) + symbol(
        shape(path + "Z", "url(#skinny)", INK, 5)
        + f'<g fill="#fff" opacity="0.65">{dots}</g>'
        + eyes((54, 64), (76, 64), radius=7)
        + '<path d="M56,78 Q65,88 74,78" fill="none" stroke="#5c0448" stroke-width="4" stroke-linecap="round"/>'
    )


def shell():
    return f'<g transform="translate(-4 2) scale(0.92)">{closed()}</g>'


def bay(game):
    """Under water, with a chest on the sand."""
    sand = (
        gradients(sand=("#ffe9b0", "#e0b070", "#a8743c"))
        + '<path d="M0,520 Q280,480 568,514 T1136,500 V640 H0 Z" fill="url(#sand)"/>'
    )
    hills = '<path d="M0,380 Q200,280 420,390 T860,360 T1136,370 V640 H0 Z" fill="#0a5a8a" opacity="0.6"/>'
    return (
        water(("#8afff0", "#1aa8d0", "#0a4a8a"))
        + hills
        + "".join(
            weed(x, height, color)
            for x, height, color in (
                (128, 420, "#1a9a6a"),
                (204, 350, "#3cc07a"),
                (940, 400, "#1a9a6a"),
                (1012, 440, "#3cc07a"),
            )
        )
        + sand
        + coral(168, 520, 0.85, "#ff6a7a", 5)
        + at(168, 190, 0.8, seahorse())
        + at(968, 210, 0.8, turtle())
        + at(968, 470, 0.85, pirate())
        + at(168, 520, 0.6, starfish())
    )


GAME = PlainGame(
    "Pearl Bay",
    ("#b8fff4", "#1a8ac2", "#06285c"),
    [portrait, turtle, seahorse, crab, starfish],
    wild=treasure_shell,
    scatter=pirate,
    bonus=shell,
    scene=bay,
    icon=portrait,
    weights={"WildCard": 3.1},
    bonus_game="rererazevade_bonus",
    lobby={"ZoneId": 134, "ZoneData": {"OrderId": 34, "IsNew": True}},
    rules=(
        ("WildCard", "Stands for every symbol but the chest and the shell on their signs."),
        ("Scatter", "Three chests anywhere bring eight free spins, and all wins are doubled."),
        (
            "Bonus",
            (
                "Three shells anywhere lead to the mermaid: open as many shells as she lets you, and keep what lies in"
                " them."
            ),
        ),
    ),
)
