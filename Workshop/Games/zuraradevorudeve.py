"""Aloha Limbo."""
import math

from character_choice import CharacterChoice
from classic_kit import ClassicGame, film, repeated, rope, spread, win_light
from control_bars import bar_with
from draw import rounded, shape, star, symbol
from game_files import ByDevice, Replaced, option
from layouts import (
    CREAM,
    GOLD,
    MIDDLE,
    TITLE,
    Node,
    include,
    label,
    layout,
    menu,
    node,
    page,
    plate,
    pulse,
    sprite,
    summary,
    timeline,
    welcome,
)
from motifs import around, both, circle, curve, ellipse, scenery
from motifs.people import SKIN, person
from motifs.wardrobe import blossom
from sheets import alone, gradients
from signs import NamedMachine
from slot_kit import blurred

ZONE = "zuraradevorudeve"
COLORS = "#ffe27a", "#f0603c", "#7c1448"
INK = "#2c0c1c"


# ---- The dancers: portraits of 130 × 130, and whole ones of 160 × 453


def lei(*colors):
    """Of blossoms, over a bust."""
    return "".join(
        blossom(round(65 + 30 * math.cos(a)), round(99 + 21 * math.sin(a)), 6.5, colors[i % len(colors)])
        for i, a in enumerate(math.radians(d) for d in range(4, 181, 22))
    )


def blonde_dude():
    return person(
        lady=False,
        skin="tanned",
        hair="quiff",
        color="blond",
        eyes="#3a8ae0",
        wears="vest",
        cloth=("#a8ecff", "#2a9ce0", "#0c4c9c"),
        edge="#0c2450",
        mouth="grin",
        brows="bold",
        before=lei("#ffffff", "#ffd84a"),
    )


def blonde_girl():
    return person(
        skin="rosy",
        hair="wavy",
        color="golden",
        eyes="#35a55c",
        wears="shells",
        cloth=("#ffb8d8", "#f0408c", "#94104c"),
        edge="#54082c",
        mouth="grin",
        before=lei("#ff9ad0", "#ffffff") + blossom(99, 34, 12, "#ff5a9c"),
    )


def hawaii_dude():
    return person(
        lady=False,
        skin="brown",
        hair="slick",
        color="black",
        eyes="#6a3a14",
        wears="vest",
        cloth=("#ffd07a", "#f08a1c", "#a8480c"),
        edge="#541c04",
        mouth="grin",
        before=lei("#8ce04c", "#fff27a"),
    )


def hawaii_girl():
    return person(
        skin="brown",
        hair="long",
        color="black",
        eyes="#7a4414",
        wears="shells",
        cloth=("#fff0a0", "#f0b01c", "#a86404"),
        edge="#5c2c04",
        mouth="lips",
        before=lei("#ff5a4a", "#ffb41c") + blossom(32, 34, 13, "#ff4a3c"),
    )


DANCERS = {
    "BlondeDude": (7, blonde_dude, "tanned", False, ("#a8ecff", "#2a9ce0", "#0c4c9c")),
    "BlondeGirl": (8, blonde_girl, "rosy", True, ("#d8f47a", "#7cc03a", "#2c7424")),
    "HawaiiDude": (9, hawaii_dude, "brown", False, ("#ffd07a", "#f0503c", "#94140c")),
    "HawaiiGirl": (10, hawaii_girl, "brown", True, ("#fff0a0", "#e8b43c", "#94640c")),
}


def limb(path, tones, width):
    return curve(path, tones[3], width + 8) + curve(path, tones[1], width) + curve(path, tones[0], width * 0.3, 0.5)


def clothes_below(lady, x, sway, edge="#3c1c08"):
    """A grass skirt, or shorts with blossoms; they hang from the hips at y = 244."""
    if lady:
        blades = "".join(
            shape(
                (
                    f"M{x - 46 + i * 7},244 Q{x - 50 + i * 7 + (i - 6) * 2:.0f},300"
                    f" {x - 44 + i * 7 + (i - 6) * 3 + 14 * sway:.0f},{352 - 8 * (i % 2)}"
                    f" L{x - 36 + i * 7 + (i - 6) * 3 + 14 * sway:.0f},350"
                    f" Q{x - 38 + i * 7 + (i - 6) * 2:.0f},300 {x - 36 + i * 7},244 Z"
                ),
                "url(#grass)",
                edge,
                2.4,
            )
            for i in (*range(0, 13, 2), *range(1, 13, 2))
        )
        return blades + "".join(
            blossom(x - 40 + i * 16, 246 + 5 * math.sin(math.pi * i / 5), 9, ("#ff5a4a", "#ffffff")[i % 2])
            for i in range(6)
        )
    return (
        shape(
            f"M{x - 43},238 H{x + 43} L{x + 50},334 H{x + 7} L{x},292 L{x - 7},334 H{x - 50} Z", "url(#grass)", edge, 4
        )
        + "".join(
            blossom(x + dx, y, 9, "#ffffff") for dx, y in ((-30, 266), (4, 262), (30, 290), (-28, 312), (34, 320))
        )
        + rounded(x - 44, 234, 88, 13, 5, "#ffffff", edge, 3.4)
    )


def dancer(name, sway=0.0):
    _, bust, skin, lady, cloth = DANCERS[name]
    tones = SKIN[skin]
    hips, chest = 80 + 11 * sway, 80 - 4 * sway
    legs = "".join(
        limb(
            f"M{hips + 20 * side:.0f},300 Q{hips + 25 * side + 5 * sway:.0f},360 {80 + 23 * side},424",
            tones,
            25 if lady else 28,
        )
        + ellipse(80 + 28 * side, 438, 19, 10, tones[1], tones[3], 4)
        for side in (-1, 1)
    )
    arms = "".join(
        limb(
            (
                f"M{chest + (46 if lady else 52) * side:.0f},152"
                f" Q{chest + 72 * side:.0f},{196 + 10 * side * sway:.0f}"
                f" {chest + (58 - 16 * side * sway) * side:.0f},{232 - 26 * side * sway:.0f}"
            ),
            tones,
            16 if lady else 20,
        )
        for side in (-1, 1)
    )
    torso = (
        f"M{chest - 50:.0f},134 Q{chest - 36:.0f},186 {hips - 34:.0f},224 L{hips - 42:.0f},256"
        f" H{hips + 42:.0f} L{hips + 34:.0f},224 Q{chest + 36:.0f},186 {chest + 50:.0f},134 Z"
        if lady
        else (
            f"M{chest - 60:.0f},134 Q{chest - 50:.0f},196 {hips - 40:.0f},250 H{hips + 40:.0f} Q{chest + 50:.0f},196"
            f" {chest + 60:.0f},134 Z"
        )
    )
    belly = shape(torso, tones[1], tones[3], 4) + curve(f"M{(hips + chest) / 2:.0f},224 v5", tones[3], 4, 0.7)
    vest = (
        ""
        if lady
        else "".join(
            shape(
                (
                    f"M{chest + 62 * side:.0f},134 Q{chest + 56 * side:.0f},190 {hips + 46 * side:.0f},232"
                    f" L{hips + 24 * side:.0f},234 Q{chest + 34 * side:.0f},180 {chest + 22 * side:.0f},134 Z"
                ),
                "url(#shirt)",
                "#1c1030",
                4,
            )
            for side in (-1, 1)
        )
    )
    return (
        gradients(grass=cloth, shirt=cloth)
        + symbol(legs + arms + belly + vest + clothes_below(lady, round(hips), sway))
        + f'<g transform="rotate({-4 * sway:.1f} 80 130) translate({chest - 72.8:.1f} -6) scale(1.12)">'
        f"{alone(bust())}</g>"
    )


def part_of(name, row):
    """Of a cell, from the lowest one up; 160 × 151."""
    return lambda: (
        f'<clipPath id="row"><rect y="{302 - 151 * row}" width="160" height="151"/></clipPath>'
        f'<g transform="translate(0 {151 * row - 302})"><g clip-path="url(#row)">{dancer(name)}</g></g>'
    )


def dancing(name, step):
    """238 × 498, with the dancer in the middle."""
    return (
        '<ellipse cx="119" cy="249" rx="112" ry="240" fill="url(#glow)"/>'
        + f'<g transform="translate(39 22)">{dancer(name, (step - 2.5) / 2.5)}</g>'
    )


def tall_pictures():
    found = {}
    for name, (number, *_) in DANCERS.items():
        for row in range(3):
            part = part_of(name, row)
            found |= {
                f"{ZONE}/ZuraraDevorUdeveIcon{number}_{row}.png": (160, 151, part),
                f"{ZONE}/blurred/ZuraraDevorUdeveIcon{number}_{row}.png": (80, 76, lambda part=part: blurred(part)),
            }
        count = 29 if number < 9 else 26
        found |= spread(
            f"{ZONE}/animation/icon{number}/%02d.png",
            1,
            [round(2.5 + 2.5 * math.sin(math.tau * frame / count)) for frame in range(count)],
            [(238, 498, lambda name=name, step=step: dancing(name, step)) for step in range(6)],
        )
    return found


# ---- Other symbols


def ukulele():
    strings = "".join(curve(f"M{x},18 V98", "#fff6dc", 1.6, 0.9) for x in (61, 65, 69))
    return gradients(wood=("#ffcf8a", "#d0782c", "#7c3810")) + symbol(
        '<g transform="rotate(38 65 65)">'
        + rounded(58, 2, 14, 66, 4, "#7c3810", INK, 4)
        + rounded(54, -8, 22, 20, 6, "url(#wood)", INK, 4)
        + shape(
            "M65,56 Q92,54 90,74 Q84,82 92,90 Q102,116 65,120 Q28,116 38,90 Q46,82 40,74 Q38,54 65,56 Z",
            "url(#wood)",
            INK,
            4.4,
        )
        + circle(65, 84, 11, "#3c1404", "#fff0c0", 3)
        + rounded(54, 103, 22, 6, 2, "#3c1404")
        + strings
        + "</g>"
    )


def coconut():
    return (
        gradients(shell=("#c8885c", "#84502c", "#402010"), milk=("#ffffff", "#f4ecff", "#d8c8e8"))
        + symbol(
            curve("M84,50 L104,4 L120,10", "#e0284c", 8)
            + shape("M12,58 Q16,122 65,124 Q114,122 118,58 Z", "url(#shell)", "#200c04", 4.4)
            + ellipse(65, 58, 53, 19, "url(#milk)", "#200c04", 4.4)
            + curve("M28,88 q10,-6 20,0 M70,102 q10,-6 20,0 M84,80 q8,-5 16,0", "#402010", 3.4, 0.6)
        )
        + blossom(36, 52, 17, "#ff7ac0")
        + blossom(66, 46, 9, "#ffd84a")
    )


def hibiscus():
    petals = "".join(
        f'<g transform="rotate({72 * i} 65 65)">'
        + shape("M65,65 Q30,40 42,12 Q56,-2 68,10 Q94,4 94,28 Q92,48 65,65 Z", "url(#petal)", "#5c0828", 4)
        + curve("M66,56 Q66,34 68,18", "#ffd0e0", 3, 0.7)
        + "</g>"
        for i in range(5)
    )
    return gradients(petal=("#ffb0c8", "#f0285c", "#8c0430")) + symbol(
        petals
        + curve("M65,65 L98,30", "#ffd84a", 6)
        + "".join(circle(x, y, 4, "#fff27a", "#a86404", 1.6) for x, y in ((92, 26), (100, 24), (102, 34), (92, 38)))
        + circle(65, 65, 9, "#8c0430")
    )


def tiki():
    """The wild card."""
    return gradients(wood=("#ffcf8a", "#c06c24", "#642c08"), leaf=("#c8f06c", "#4cac34", "#145c24")) + symbol(
        "".join(
            shape("M65,24 Q50,0 65,-8 Q80,0 65,24 Z", "url(#leaf)", INK, 3.4).replace(
                "<path", f'<path transform="rotate({turn} 65 30)"'
            )
            for turn in (-62, 62, -32, 32, 0)
        )
        + shape("M26,22 H104 L110,70 Q108,124 65,126 Q22,124 20,70 Z", "url(#wood)", INK, 4.4)
        + both(
            shape("M30,40 Q46,30 60,46 Q54,62 40,60 Q30,54 30,40 Z", "#fff6dc", INK, 4)
            + circle(46, 48, 6, "#e0281c", INK, 2)
        )
        + shape("M56,54 H74 L82,80 H48 Z", "url(#wood)", INK, 4)
        + shape("M34,86 H96 Q94,112 65,114 Q36,112 34,86 Z", "#5c0c10", INK, 4)
        + "".join(rounded(x, 87, 9, 9, 1, "#fff", INK, 2) for x in range(40, 88, 10))
        + curve("M34,30 H58 M72,30 H96", INK, 5)
    )


def limbo():
    """The bonus: poles with a burning bar."""
    fire = "".join(
        shape(f"M{x - 9},52 Q{x - 12},38 {x},{20 + 6 * (i % 2)} Q{x + 12},38 {x + 9},52 Z", "#ff8a1c", "#a82c04", 3)
        + shape(f"M{x - 4},51 Q{x - 5},42 {x},34 Q{x + 5},42 {x + 4},51 Z", "#fff27a", "none", 0)
        for i, x in enumerate((34, 50, 66, 82, 98))
    )
    return gradients(wood=("#ffcf8a", "#c06c24", "#642c08")) + symbol(
        both(rounded(10, 12, 15, 112, 6, "url(#wood)", INK, 4))
        + fire
        + rounded(14, 50, 102, 13, 6, "url(#wood)", INK, 4)
        + both(blossom(17, 30, 9, "#ff5a9c"))
    )


# ---- Around the reels


def wild_sign():
    """270 × 167."""
    return (
        f'<path d="{star(135, 83, 82, 60, 20)}" fill="#ffe27a" opacity="0.85"/>'
        + '<g transform="rotate(-6 135 83)">'
        + rounded(34, 44, 202, 80, 18, "url(#gold)", INK, 5)
        + rounded(44, 54, 182, 60, 11, "#c81c50", INK, 4)
        + '<text x="135" y="104" font-family="Lobster Two" font-size="60" text-anchor="middle" fill="#fff6c0"'
        ' stroke="#2c0c1c" stroke-width="9" stroke-linejoin="round" paint-order="stroke">Wild</text></g>'
    )


def torches(part):
    """200 × 316 for a reel of 79 × 227 in the middle."""
    flames = "".join(
        f'<g transform="translate({x} {y})">'
        + "".join(
            shape(
                (
                    f"M{-w},0"
                    f" Q{-w * 1.3:.1f},{-h * 0.5:.1f}"
                    f" {3 * math.sin(math.tau * (part + y / 90)):.1f},{-h:.1f}"
                    f" Q{w * 1.3:.1f},{-h * 0.5:.1f} {w},0 Z"
                ),
                color,
                "none",
                0,
            )
            for w, h, color in (
                (8, 27 + 6 * math.sin(math.tau * part + y), "#f0501c"),
                (5, 17, "#ffb41c"),
                (2.5, 9, "#fff6b0"),
            )
        )
        + "</g>"
        for x in (50, 150)
        for y in range(76, 290, 30)
    )
    return (
        '<filter id="heat"><feGaussianBlur stdDeviation="7"/></filter>'
        + '<rect x="56" y="42" width="88" height="232" rx="10" fill="none" stroke="#ff9a1c" stroke-width="15"'
        f' filter="url(#heat)" opacity="{0.65 + 0.3 * math.sin(math.tau * part):.2f}"/>'
        + rounded(58, 43, 84, 230, 8, "none", "url(#gold)", 4)
        + flames
    )


def gleam(part):
    """130 × 130, over a symbol that has landed."""
    return (
        "".join(
            f'<path d="{star(x, y, 12 * (1 - part) + 2, 4, 4)}" fill="#fffbd0"/>'
            for x, y in around(65, 65, 20 + 40 * part, 8)
        )
        + f'<circle cx="65" cy="65" r="{20 + 44 * part:.0f}" fill="none" stroke="#fff6b0"'
        f' stroke-width="{12 * (1 - part) + 1:.1f}"/>'
    )


BOXES = {"phone": (169, 110, 797, 454), "tablet": (268, 149, 830, 458)}
BAR = bar_with(sprite(f"{ZONE}/animation/win/01.png", (632, 42), visible=False, tag=150))
HINTS = "Three flowers: choose who is wild!", "Three limbo bars bring the party"
CHOICE = CharacterChoice(
    ZONE,
    "ZuraraDevorUdeve",
    "Who is wild in your free spins?",
    ("#a8f0ff", "#2a9cd8", "#0c4c84"),
    [
        (name, number, bust, words)
        for (name, (number, bust, *_)), words in zip(DANCERS.items(), ("Finn", "Coral", "Keanu", "Leilani"))
    ],
)


# ---- The bonus game: a limbo contest

PLACES, GROUND, GATE, SIZE = (204, 312, 420, 528), 106, 762, 0.66
HEIGHTS = 252, 226, 200, 176  # of the bar in each step


def leaning(name):
    """300 × 240: on bent legs, the body nearly lies."""
    _, bust, skin, lady, cloth = DANCERS[name]
    tones = SKIN[skin]
    legs = "".join(
        limb(f"M{176 + x},128 Q{238 + x},120 {228 + x},168 Q{222 + x},200 {212 + x},214", tones, 25)
        + ellipse(222 + x, 226, 21, 10, tones[1], tones[3], 4)
        for x in (18, 0)
    )
    body = shape("M74,88 Q120,92 190,98 Q208,120 186,146 Q120,148 78,142 Z", tones[1], tones[3], 4)
    below = (
        '<g transform="translate(126 118) rotate(-82) scale(0.66) translate(-80 -244)">'
        + clothes_below(lady, 80, 0.4)
        + "</g>"
    )
    return (
        gradients(grass=cloth)
        + symbol(legs + body + below + limb("M92,128 Q84,170 50,186", tones, 17))
        + f'<g transform="translate(58 104) rotate(-62) scale(0.96) translate(-65 -72)">{alone(bust())}</g>'
    )


def walker(name, place):
    """From his place to the bar, and below it or against it."""
    way = GATE - PLACES[place]
    before, after = way - 140, way + 165
    steps = [(0, 0)] + [(0.15 * i, 5 if i % 2 else -5) for i in range(1, 10)] + [(1.5, 0)]
    hop = [
        (3.7, (after, 0)),
        (3.9, (after, 34), "sineOut"),
        (4.1, (after, 0), "sineIn"),
        (4.3, (after, 34), "sineOut"),
        (4.5, (after, 0), "sineIn"),
    ]
    upright = sprite(
        f"{ZONE}/dancer{place}.png",
        (0, 0),
        anchor=(0.5, 0),
        scale=SIZE,
        during={
            "Default Timeline": {
                "position": [(0, (0, 0)), (0.5, (0, 0)), (1.5, (before, 0))],
                "rotation": steps,
                "visible": [(0, True)],
            },
            "Success Timeline": {
                "position": [(0, (before, 0))] + hop,
                "visible": [(0, True), (0.3, False), (3.7, True)],
                "rotation": [(0, 0)],
            },
            "Failure Timeline": {
                "position": [(0, (before, 0))],
                "visible": [(0, True), (0.3, False)],
                "rotation": [(0, 0)],
            },
        },
    )
    limbo_ = sprite(
        f"{ZONE}/leaning{place}.png",
        (0, 0),
        anchor=(0.6, 0),
        scale=SIZE,
        visible=False,
        during={
            "Default Timeline": {"visible": [(0, False)]},
            "Success Timeline": {
                "visible": [(0, False), (0.3, True), (3.7, False)],
                "position": [(0, (before, 0)), (0.6, (before, 0)), (3.4, (after, 0), "linear"), (3.7, (after, 0))],
                "rotation": [(0, 0)] + [(0.6 + 0.2 * i, 3 if i % 2 else -3) for i in range(14)] + [(3.5, 0)],
            },
            "Failure Timeline": {
                "visible": [(0, False), (0.3, True)],
                "position": [
                    (0, (before, 0)),
                    (0.6, (before, 0)),
                    (2.3, (way - 30, 0), "linear"),
                    (2.6, (way - 44, -26), "sineIn"),
                    (3.4, (way - 44, -26)),
                ],
                "rotation": (
                    [(0, 0)]
                    + [(0.6 + 0.2 * i, 3 if i % 2 else -3) for i in range(8)]
                    + [(2.3, 0), (2.6, -24, "sineIn"), (3.4, -24)]
                ),
            },
        },
    )
    sand = [
        sprite(
            f"{ZONE}/sand.png",
            (way - 44, 20),
            visible=False,
            during={
                "Failure Timeline": {
                    "visible": [(0, False), (2.5, True), (3.35, False)],
                    "position": [(0, (way - 44, 20)), (2.5, (way - 44, 20)), (3.4, (way - 44 + dx, 56), "out 2")],
                    "scale": [(0, 0.3), (2.5, 0.3), (3.4, size)],
                }
            },
        )
        for dx, size in ((-80, 1), (0, 1.3), (80, 1))
    ]
    return layout(
        f"Dancer {place + 1} on the way to the bar.",
        upright,
        limbo_,
        *sand,
        size=(0, 0),
        timelines=[
            timeline("Default Timeline", 1.5),
            timeline("Success Timeline", 4.5),
            timeline("Failure Timeline", 3.4),
        ],
    )


def waiting(place):
    return layout(
        f"Dancer {place + 1} waits.",
        sprite(
            f"{ZONE}/dancer{place}.png",
            (0, 0),
            anchor=(0.5, 0),
            scale=SIZE,
            during={
                "Default Timeline": {
                    "rotation": [
                        (0, 3 - 6 * (place % 2)),
                        (0.6, 6 * (place % 2) - 3, "sineInOut"),
                        (1.2, 3 - 6 * (place % 2), "sineInOut"),
                    ]
                },
                "Selection Aknowledged Timeline": {
                    "position": [(0, (0, 0)), (0.2, (0, 30), "sineOut"), (0.4, (0, 0), "sineIn")]
                },
            },
        ),
        size=(0, 0),
        timelines=[
            timeline("Default Timeline", 1.2, next="Default Timeline"),
            timeline("Selection Aknowledged Timeline", 0.4, next="Default Timeline"),
        ],
    )


def gate():
    moves = {}
    for step, height in enumerate(HEIGHTS):
        moves[f"Recovery Timeline {step}"] = {"position": [(0, (0, height))], "rotation": [(0, 0)]}
        moves[f"Switch Timeline {step}"] = {
            "position": [(0, (0, HEIGHTS[max(0, step - 1)])), (0.6, (0, height), "bounceOut")]
        }
        moves[f"Attempt Timeline {step}"] = {
            "position": [(0, (0, height)), (0.1, (0, height + 6)), (0.3, (0, height - 3)), (0.5, (0, height))]
        }
        moves[f"Game Over Timeline {step}"] = {
            "position": [(0, (0, height)), (0.5, (30, 12), "bounceOut")],
            "rotation": [(0, 0), (0.5, 46)],
        }
    return layout(
        "The bar, lower in each step.",
        sprite(f"{ZONE}/pole.png", (50, 28), anchor=(0.5, 0), scale=1.18),
        sprite(f"{ZONE}/bar.png", (0, HEIGHTS[0]), during=moves),
        size=(0, 0),
        timelines=[timeline(name, 0.6) for name in moves],
    )


def pole():
    """40 × 260."""
    rings = "".join(curve(f"M9,{y} q11,7 22,0", INK, 3, 0.5) for y in range(50, 250, 26))
    return (
        gradients(wood=("#ffcf8a", "#c06c24", "#642c08"))
        + symbol(rounded(9, 30, 22, 224, 8, "url(#wood)", INK, 4) + rings + circle(20, 22, 17, "url(#glow)"))
        + blossom(20, 30, 14, "#ff5a9c")
    )


def bar():
    """130 × 110: from the near pole to the far one."""
    return gradients(wood=("#ffe0a0", "#e0904c", "#8c4414")) + symbol(
        curve("M12,84 L118,28", INK, 18)
        + curve("M12,84 L118,28", "#e0904c", 11)
        + "".join(curve(f"M{x},{84 - (x - 12) * 0.528:.0f} l13,-7", "#ffffff", 11) for x in (30, 62, 94))
    )


COMES = {"scale": [(0, 0), (0.4, 1.15, "backOut 2"), (1, 1), (2.4, 1)]}
COMES_AND_GOES = {"scale": [(0, 0), (0.4, 1.15, "backOut 2"), (1, 1), (1.8, 1), (2.1, 0, "backIn 2")]}
REWARDS = layout(
    "What a dancer has won.",
    node(
        label("Go, go, go!", 54, (0, 0), GOLD, font=TITLE, stroke=5),
        at=(GATE, 470),
        scale=0,
        during={"Show motivation": {"scale": [(0, 0), (0.5, 0), (0.8, 1, "backOut 2"), (1.9, 1), (2.2, 0)]}},
    ),
    node(
        plate((190, 104), (0, 0)),
        label("", 44, (0, 0), CREAM, stroke=4, name="selected"),
        at=(GATE, 455),
        scale=0,
        during={"Success Timeline": COMES_AND_GOES, "Failure Timeline": COMES, "Show motivation": {"scale": [(0, 0)]}},
        name="board",
    ),
    node(
        *(label("", 25, (x, GROUND + 316), "#dcd0ff", stroke=3) for x in PLACES),
        visible=False,
        name="others",
        during={
            "Success Timeline": {"visible": [(0, True)]},
            "Failure Timeline": {"visible": [(0, True)]},
            "Show motivation": {"visible": [(0, False)]},
        },
    ),
    size=(1136, 640),
    timelines=[timeline("Show motivation", 2.2), timeline("Success Timeline", 2.4), timeline("Failure Timeline", 2.4)],
)
STAGE = page(
    sprite(f"{ZONE}_party.png", at=MIDDLE, scale=1.25),
    include(f"{ZONE}_gate.ccbi", (GATE, GROUND), name="gate"),
    node(*(include(f"{ZONE}_waiting{place}.ccbi", (x, GROUND)) for place, x in enumerate(PLACES)), name="waiting"),
    node(*(include(f"{ZONE}_walker{place}.ccbi", (x, GROUND)) for place, x in enumerate(PLACES)), name="walking"),
    sprite(f"{ZONE}/pole.png", (GATE - 50, GROUND - 30), anchor=(0.5, 0), scale=1.18),
    menu(
        *(Node("SpriteMenuItem", normal=f"{ZONE}/touch.png", anchor=(0.5, 0), position=(x, GROUND)) for x in PLACES),
        name="menu",
    ),
    include(f"{ZONE}_rewards.ccbi", (0, 0), name="rewards"),
    node(
        plate((190, 84), (0, 0)),
        label("TOTAL WIN", 18, (0, 19), GOLD),
        label("0", 34, (0, -11), CREAM, stroke=3, name="win"),
        at=(254, 515),
        name="total",
    ),
    label("Pick a dancer!", 38, (568, 520), GOLD, font=TITLE, stroke=4, name="pick", opacity=0),
)
BONUS = layout(
    "A limbo contest. Its pages are the stage, the welcome, an empty one and the summary.",
    STAGE,
    welcome(),
    page(),
    summary(),
)
PATHS = {
    "LimboPlayersMenu": STAGE.path("menu"),
    "LimboPlayersCCBs": STAGE.path("waiting"),
    "WalkingPlayersCCBs": STAGE.path("walking"),
    "GateCCB": STAGE.path("gate"),
    "RewardsCCB": STAGE.path("rewards"),
    "PickPlayerLabel": STAGE.path("pick"),
    "Win": STAGE.path("win"),
    "SelectedRewardLabel": REWARDS.root.path("selected"),
    "UnselectedRewardsContainer": REWARDS.root.path("others"),
}
PRIZES = (10, 20, 30, 50), (20, 30, 60), (30, 50, 100), (60, 100, 250)
STEPS = [
    {
        "Decision": "Pick",
        "Options": [
            option(4 * step + place + 1, "Multiplier", prize, 6 - 1.5 * place, name=f"Limbo{prize}")
            for place, prize in enumerate(prizes)
        ]
        + ([option(4 * step + 4, "GameOver", 0, 4 + 2 * step, name="Bar")] if step else []),
    }
    for step, prizes in enumerate(PRIZES)
]


def party(game=None):
    """The beach at night, with torches."""
    flames = "".join(
        circle(x, 300, 90, "url(#glow)")
        + curve(f"M{x},{560} V{330}", INK, 18)
        + curve(f"M{x},{560} V{330}", "#a8622c", 10)
        + shape(f"M{x - 18},330 Q{x - 26},290 {x},250 Q{x + 26},290 {x + 18},330 Z", "#ff7a1c", INK, 4)
        + shape(f"M{x - 9},328 Q{x - 11},306 {x},284 Q{x + 11},306 {x + 9},328 Z", "#fff27a", "none", 0)
        for x in (120, 1020)
    )
    sand = (
        gradients(sand=("#ffe0a0", "#e0a45c", "#a8683c"))
        + f'<path d="{scenery.waves(452, 12, 900, 1)}" fill="url(#sand)"/>'
    )
    return (
        scenery.sky("sunset", (568, 300))
        + scenery.stars(30, 160)
        + scenery.sea(330, ("#ffb48c", "#a8509c", "#3c1c6c"), 568)
        + alone(sand)
        + scenery.tree(60, 520, 420, "palm")
        + scenery.tree(1080, 530, 440, "palm")
        + flames
        + scenery.lights(70, 60)
    )


LOADING = layout(
    "The loading screen of Aloha Limbo.",
    sprite(f"{ZONE}_scene.png", at=MIDDLE, scale=1.25),
    label("Aloha Limbo", 104, (568, 380), GOLD, font=TITLE, stroke=6, during={"Default Timeline": pulse(1.2, by=1.05)}),
    plate((330, 62), (568, 220), during={"Default Timeline": {"scale": [(0, 0), (0.5, 0), (0.7, 1)]}}),
    label(
        "zuraradevorudeve_preload_loading",
        30,
        (518, 221),
        CREAM,
        tag=2,
        during={"Default Timeline": {"scale": [(0, 0), (0.6, 0), (0.8, 1), (1.2, 1), (1.4, 1.2), (1.6, 1)]}},
    ),
    label(None, 36, (650, 221), "#fff0be", tag=1, during={"Default Timeline": {"scale": [(0, 0), (1.2, 0), (1.4, 1)]}}),
    timelines=[timeline("Default Timeline", 1.6)],
)


# ---- The game


FILM = {
    "WildCard": ("animation/WildCard/%02d.png", 1, 40, 195),
    "Bonus": ("animation/Bonus/%02d.png", 1, 40, 166),
    "Scatter": ("animation/Scatter/%02d.png", 1, 40, 185),
}
SOUNDS = {
    "choose_Character": "button_click.wav",
    "choose_Good": "QZ_congrats.wav",
    "choose_Fail": "DB_stop_daily_bonus.wav",
    "SummaryWindow": "Gift_Level_Up.wav",
}


GAME = ClassicGame(
    "ZuraraDevorUdeve",
    "Aloha Limbo",
    COLORS,
    [hawaii_girl, hawaii_dude, blonde_girl, blonde_dude, ukulele, coconut],
    zone=ZONE,
    wild=tiki,
    scatter=hibiscus,
    bonus=limbo,
    scene=scenery.beach,
    icon=hawaii_girl,
    backgrounds={"party": party},
    icon_size=(160, 151),
    cell=(159, 151),
    lines="line/%02d.png",
    films=FILM,
    machine=NamedMachine(
        "Aloha Limbo",
        hints=HINTS,
        box=BOXES["phone"],
        tablet=BOXES["tablet"],
        tablet_size=(1366, 768),
        draws_lines=True,
        bar=BAR,
    ),
    pictures=tall_pictures()
    | repeated(
        f"{ZONE}/animation/frame/%02d.png",
        1,
        10,
        [(188, 181, lambda i=i: rope(i / 5, "#f0603c", 188, 181, 16, INK)) for i in range(5)],
    )
    | spread(
        f"{ZONE}/animation/goingCrazy/%02d.png",
        1,
        [frame // 3 % 6 for frame in range(54)],
        [(200, 316, lambda i=i: torches(i / 6)) for i in range(6)],
    )
    | spread(
        f"{ZONE}/animation/iconGlow/05_%04d.png",
        0,
        [frame // 2 for frame in range(12)],
        [(130, 130, lambda i=i: gleam(i / 5)) for i in range(6)],
    )
    | spread(
        f"{ZONE}/animation/win/%02d.png",
        1,
        [frame // 4 % 4 for frame in range(16)],
        [(230, 84, lambda i=i: win_light(i / 4)) for i in range(4)],
    )
    | {
        f"{ZONE}/wild.png": (270, 167, wild_sign),
        f"{ZONE}/pole.png": (40, 260, pole),
        f"{ZONE}/sand.png": (
            110,
            70,
            lambda: shape(
                "M10,58 Q-4,36 20,30 Q24,8 48,16 Q68,0 82,20 Q106,18 100,44 Q108,58 92,60 Z", "#fff0cc", "#b87c44", 3
            ),
        ),
        f"{ZONE}/bar.png": (130, 110, bar),
        f"{ZONE}/touch.png": (90, 256, lambda: '<rect width="90" height="256" fill="#fff" opacity="0.004"/>'),
    }
    | {f"{ZONE}/dancer{place}.png": (160, 453, lambda name=name: dancer(name)) for place, name in enumerate(DANCERS)}
    | {f"{ZONE}/leaning{place}.png": (300, 240, lambda name=name: leaning(name)) for place, name in enumerate(DANCERS)}
    | CHOICE.pictures,
    files={
        "again.ccbi": NamedMachine.AGAIN_LAYOUT,
        "bonus.ccbi": BONUS,
        "gate.ccbi": gate(),
        "rewards.ccbi": REWARDS,
        "Preload.ccbi": LOADING,
    }
    | {f"waiting{place}.ccbi": waiting(place) for place in range(4)}
    | {f"walker{place}.ccbi": walker(name, place) for place, name in enumerate(DANCERS)}
    | CHOICE.files,
    settings={
        "Game": {
            "SlotMachine": {
                "IconBigNames": [f"ZuraraDevorUdeveIcon{number}" for number, *_ in DANCERS.values()],
                "LogoHintContainer": NamedMachine.HINTS,
            },
            "Popup": {"ScatterWelcome": Replaced(CHOICE.popup)},
            "Audio": {
                "sound for icon win": f"{ZONE}_win_%d.wav",
                "sound for wild card win": "QZ_congrats.wav",
                "sound for flying wild": "SB_flying_multiplier_moves.wav",
            },
        },
        "Bonus": {"TagPaths": PATHS},
    },
    sounds={f"{ZONE}_win_{number}.wav": "DB_winning_line.wav" for number in range(7, 11)}
    | {f"{ZONE}_sfx_bonus_{name}.wav": file for name, file in SOUNDS.items()}
    | {f"{ZONE}_music_Bonus.mp3": "Music/bonus_game.ogg"},
    texts={
        f"{ZONE}_preload_loading": "Loading",
        "poofies_bonus_game_over_line_breake_title": "Oops!",
        f"{ZONE}_game_scatter_retriggerFormat": "%d more free spins!",
        "pick_bonus_title": "Limbo!",
        "pick_bonus_rules": (
            "How low can they go? Pick a dancer for each bar. All that they win is added up, until one knocks it down."
        ),
        f"{ZONE}_bonus_congrats_formula_description_WBSB": "Bet per line x limbo x both multipliers",
        f"{ZONE}_bonus_congrats_formula_description_WBS": "Bet per line x limbo x free spins' multiplier",
        f"{ZONE}_bonus_congrats_formula_description_WBB": "Bet per line x limbo x bonus multiplier",
        f"{ZONE}_bonus_congrats_formula_description_WB": "Bet per line x limbo",
    }
    | CHOICE.texts,
    bonus_steps=STEPS,
    weights={"WildCard": 2},
    server={
        "Memory": {"ScatterSubIconChosen": "ZuraraDevorUdeveIcon7"},
        "Symbols": {f"Icon{number}": {"PayRule": rule, "Tall": 3} for rule, (number, *_) in DANCERS.items()},
        "Features": {
            "FreeRounds": {"Rounds": 5, "Multiplier": 1},
            "ChosenWilds": {
                "Kind": "ChangingCells",
                "In": "FreeRounds",
                "Symbols": "Chosen",
                "Marks": {"RewardType": "ScatterWildCard"},
            },
        },
    },
    order=[*(f"Icon{i}" for i in range(1, 7)), "Bonus", "Scatter", "WildCard", *(f"Icon{i}" for i in range(7, 11))],
    plays={
        "WildCard": {"size": ByDevice((194.92891, 194.85402), (203, 196.57082))},
        "Bonus": {"size": ByDevice((165.64157, 160.72984), (172.50002, 162.14597))},
        "Scatter": {"size": ByDevice((184.84638, 151.33333), (192.5, 152.66667))},
    },
    animations={
        f"Icon{number}": film(
            f"{ZONE}/animation/icon{number}/%02d.png", size=ByDevice((238.13974, 498.5098), (248, 502.90198))
        )
        for number, *_ in DANCERS.values()
    },
    landed=film(f"{ZONE}/animation/iconGlow/05_%04d.png", speed=30, repeats=False),
    look={
        "Margins": {"Below": 28, "Above": 44},
        "Bonus": {"Seconds": 2},
        "Scatter": {"Seconds": 2},
        "Anticipation": {
            "StoppingGap": 1.8,
            "Foreground": film(f"{ZONE}/animation/goingCrazy/%02d.png", speed=30),
            "ForegroundScale": (210 / 83, 640 / 153 / 3),
        },
        "Lines": {"Seconds": 1.2, "SecondsTogether": 0.8, "Fade": 0.1, "HideSymbolsBelow": True},
        "Foreground": {
            "Film": film(
                f"{ZONE}/animation/frame/%02d.png", size=ByDevice((188.20721, 181.00653), (195.99998, 182.60132))
            )
        },
        "WinPopups": {"Mega": 15, "Fade": 0},
        "Tablet": {"WinField": 150, "WinFilm": film(f"{ZONE}/animation/win/%02d.png", speed=30)},
    },
    rules=(
        ("WildCard", "Stands for every symbol but those on their signs."),
        ("Scatter", "Three flowers anywhere bring five free spins. Choose a dancer, who is wild in all of them."),
        ("Bonus", "Three limbo bars anywhere start a contest on the beach."),
    ),
)
