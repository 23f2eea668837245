#!/usr/bin/env python3
"""Draws the shell bonus that several machines share: the sheet bonus_shells.png with its property list, and the reef
bonus_shells_reef.png. Then pngquant makes the pictures small."""
import math

from draw import shape, star, symbol
from motifs import eyes, shine
from sheets import gradients, render, sheet, shrink

INK = "#2c0a3c"


# ---- Shells, 150 × 140


def fan(x, y, width, height, lobes=7, first=200, last=-20):
    """A scallop from its hinge on, with ribs."""
    corners = [
        (x + width * math.cos(math.radians(a)), y - height * math.sin(math.radians(a)))
        for a in (first + (last - first) * i / lobes for i in range(lobes + 1))
    ]
    middles = [
        (x + 1.17 * width * math.cos(math.radians(a)), y - 1.17 * height * math.sin(math.radians(a)))
        for a in (first + (last - first) * (i + 0.5) / lobes for i in range(lobes))
    ]
    edge = "".join(f"Q{cx:.1f},{cy:.1f} {px:.1f},{py:.1f} " for (cx, cy), (px, py) in zip(middles, corners[1:]))
    outline = (
        f"M{x - 9},{y + height * 0.42:.1f} L{corners[0][0]:.1f},{corners[0][1]:.1f}"
        f" {edge}L{x + 9},{y + height * 0.42:.1f} Z"
    )
    ribs = "".join(f"M{x + (px - x) * 0.1:.1f},{y + height * 0.36:.1f} L{px:.1f},{py:.1f} " for px, py in corners[1:-1])
    return outline, ribs


def hinge(x, y):
    return shape(
        f"M{x - 26},{y - 8} Q{x},{y - 18} {x + 26},{y - 8} L{x + 17},{y + 9} Q{x},{y + 15} {x - 17},{y + 9} Z",
        "url(#nacre)",
        INK,
        4,
    )


COLORS = {"nacre": ("#ffd9f0", "#ff84c4", "#b0307c"), "lining": ("#7a2468", "#c85aa0", "#ffc2e2")}


def closed():
    outline, ribs = fan(75, 84, 62, 66)
    return gradients(**COLORS) + symbol(
        shape(outline, "url(#nacre)", INK, 5)
        + f'<path d="{ribs}" stroke="#a02a74" stroke-width="4" opacity="0.7" stroke-linecap="round"/>'
        + (
            '<path d="M30,52 Q44,28 68,26" fill="none" stroke="#fff" stroke-width="7" opacity="0.7"'
            ' stroke-linecap="round"/>'
        )
        + hinge(75, 116)
    )


def opened():
    """What lies in it is written over the middle."""
    lid, ribs = fan(75, 66, 62, 52)
    return gradients(**COLORS) + symbol(
        shape(lid, "url(#lining)", INK, 5)
        + f'<path d="{ribs}" stroke="#fff" stroke-width="3" opacity="0.28" stroke-linecap="round"/>'
        + shape(
            "M10,88 Q22,76 40,82 Q56,72 75,80 Q94,72 110,82 Q128,76 140,88 Q132,128 75,132 Q18,128 10,88 Z",
            "url(#nacre)",
            INK,
            5,
        )
        + '<path d="M42,88 L50,124 M75,86 V128 M108,88 L100,124" stroke="#a02a74" stroke-width="4" opacity="0.6"'
        ' stroke-linecap="round"/>'
    )


def pearl(size=60):
    half = size / 2
    return (
        '<radialGradient id="pearlLight" cx="0.36" cy="0.3" r="0.8"><stop offset="0" stop-color="#fff"/>'
        '<stop offset="0.5" stop-color="#eef4ff"/><stop offset="1" stop-color="#a8a4e0"/></radialGradient>'
        f'<circle cx="{half}" cy="{half}" r="{half - 3}" fill="url(#pearlLight)" stroke="#6d5ab0" stroke-width="3"/>'
        + shine(half * 0.72, half * 0.6, half * 0.24, half * 0.15)
    )


def treasure_shell():
    """Open, with its pearl."""
    return (
        f'<g transform="translate(-4 2) scale(0.92)">{opened()}<g transform="translate(42 40) scale(1.1)">'
        f"{pearl()}</g></g>"
    )


def mist():
    """A pink cloud of 160 × 120."""
    puffs = ((50, 66, 40), (92, 52, 44), (118, 74, 34), (76, 84, 34))
    return "".join(
        f'<radialGradient id="puff{i}"><stop offset="0" stop-color="#ffd6f2" stop-opacity="0.95"/><stop offset="0.55"'
        ' stop-color="#ff9ad8" stop-opacity="0.5"/><stop offset="1" stop-color="#ff7ac8"'
        f' stop-opacity="0"/></radialGradient><circle cx="{x}" cy="{y}" r="{r}" fill="url(#puff{i})"/>'
        for i, (x, y, r) in enumerate(puffs)
    )


def bubble():
    return (
        '<circle cx="20" cy="20" r="17" fill="#c8f6ff" fill-opacity="0.25" stroke="#e8fdff" stroke-width="2.5"'
        ' stroke-opacity="0.9"/>'
    ) + shine(14, 13, 5, 3)


# ---- The mermaid, 250 × 330

SKIN = {
    "tan": ("#ffe6cc", "#ffc39a", "#e08f62"),
    "curls": ("#ff9a5a", "#e0402a", "#8a1020"),
    "tail": ("#8affd8", "#1ab8a0", "#06607a"),
    "tailfin": ("#d8fff0", "#4ae0c0", "#0a8a9a"),
}


def head():
    """130 × 130."""
    return (
        shape("M30,44 Q2,66 12,108 Q20,130 42,118 L90,118 Q112,130 118,106 Q128,66 100,44 Z", "url(#curls)", INK, 4)
        + f'<ellipse cx="65" cy="68" rx="31" ry="33" fill="url(#tan)" stroke="{INK}" stroke-width="4"/>'
        + shape("M32,66 Q26,26 65,22 Q104,26 98,66 Q90,52 80,44 Q62,58 32,66 Z", "url(#curls)", INK, 4)
        + '<circle cx="46" cy="82" r="6" fill="#ff7a6a" opacity="0.55"/><circle cx="84" cy="82" r="6" fill="#ff7a6a"'
        ' opacity="0.55"/>'
        + eyes((53, 70), (78, 70), radius=7)
        + '<path d="M43,64 L38,60 M46,60 L43,54 M88,64 L93,60 M85,60 L88,54" stroke="#2c0a3c" stroke-width="3"'
        ' stroke-linecap="round"/>'
        + '<path d="M56,88 Q65,98 75,88" fill="none" stroke="#b0202e" stroke-width="4" stroke-linecap="round"/>'
        + shape(star(92, 38, 15, 7), "url(#gold)", "#6b3300", 3)
    )


def portrait():
    """130 × 130."""
    return gradients(**SKIN) + symbol(
        head()
        + shape("M34,128 Q36,108 56,106 H74 Q94,108 96,128 Z", "url(#tan)", INK, 4)
        + "".join(
            f'<circle cx="{x}" cy="{y}" r="5" fill="#fff" stroke="#8a7ab0" stroke-width="2"/>'
            for x, y in ((47, 112), (56, 117), (65, 119), (74, 117), (83, 112))
        )
    )


def mermaid():
    """She sits on a rock. Her right arm is a picture of its own."""
    scales = "".join(
        f'<path d="M{x - 8},{y} Q{x},{y + 11} {x + 8},{y}"/>'
        for x, y in ((118, 236), (136, 240), (126, 252), (146, 256), (160, 264), (142, 270), (166, 280))
    )
    rock = (
        shape("M20,322 Q14,262 60,250 Q110,232 160,252 Q224,262 230,322 Z", "url(#stone)", INK, 5)
        + '<path d="M52,276 Q74,264 100,270 M150,286 Q176,276 200,292" fill="none" stroke="#fff" stroke-width="4"'
        ' opacity="0.25" stroke-linecap="round"/>'
    )
    tail = (
        shape("M196,238 Q196,204 236,190 Q232,212 246,226 Q226,232 214,252 Z", "url(#tailfin)", INK, 4)
        + shape(
            "M88,210 Q76,262 128,278 Q176,290 208,246 L194,232 Q172,250 158,228 Q146,206 134,204 Z",
            "url(#tail)",
            INK,
            4,
        )
        + f'<g fill="none" stroke="#06505a" stroke-width="3" opacity="0.55">{scales}</g>'
    )
    body = (
        shape("M92,142 Q84,180 88,214 Q112,226 136,212 Q140,180 130,142 Z", "url(#tan)", INK, 4)
        + shape("M84,206 Q112,222 142,204 L140,222 Q112,238 86,224 Z", "url(#tailfin)", INK, 3)
        + "".join(
            shape(
                f"M{x - 14},{170} Q{x - 16},{152} {x},{152} Q{x + 16},{152} {x + 14},{170} Q{x},{180} {x - 14},{170} Z",
                "url(#purpleBall)",
                INK,
                3,
            )
            for x in (98, 125)
        )
        + shape("M90,148 Q64,172 66,214 L80,216 Q82,182 98,166 Z", "url(#tan)", INK, 4)
    )
    return gradients(stone=("#9a8ab8", "#5c4a80", "#2a1c48"), **SKIN) + symbol(
        rock + tail + body + f'<g transform="translate(46 34)">{head()}</g>'
    )


def arm():
    """It waves; the shoulder is at (20, 94)."""
    return gradients(**SKIN) + shape(
        "M12,96 Q16,52 34,24 Q30,8 42,8 Q56,10 50,28 Q40,60 30,98 Q20,106 12,96 Z", "url(#tan)", INK, 4
    )


# ---- The reef


def coral(x, y, scale, color, seed):
    branches = "".join(
        f'<path d="M0,0 Q{lean * 0.4:.0f},{-rise * 0.5:.0f} {lean},{-rise} M{lean * 0.5:.0f},{-rise * 0.55:.0f}'
        f' q{-8 - seed * i % 9},-16 {-14 - seed * i % 11},-34"/>'
        for i, (lean, rise) in enumerate(((-46, 84), (-16, 118), (20, 108), (50, 78)))
    )
    return (
        f'<g transform="translate({x} {y}) scale({scale})" fill="none" stroke-linecap="round"><g stroke="{INK}"'
        f' stroke-width="21">{branches}</g><g stroke="{color}" stroke-width="14">{branches}</g><g stroke="#fff"'
        f' stroke-width="3" opacity="0.4">{branches}</g></g>'
    )


def weed(x, height, color):
    return (
        f'<path d="M{x},640 Q{x - 24},{640 - height * 0.3:.0f} {x},{640 - height * 0.5:.0f} T{x + 4},{640 - height}"'
        f' fill="none" stroke="{color}" stroke-width="13" stroke-linecap="round" opacity="0.9"/>'
    )


def water(colors):
    rays = "".join(
        f'<path d="M{x},-10 h{width} L{x + width * 2 - 200 + i * 60},640 h{-width * 2} Z" fill="#fff" opacity="0.07"/>'
        for i, (x, width) in enumerate(((220, 60), (380, 90), (560, 50), (680, 100), (880, 60)))
    )
    bubbles = "".join(
        f'<circle cx="{i * 397 % 1136}" cy="{60 + i * 211 % 460}" r="{3 + i % 4 * 2}" fill="none" stroke="#fff"'
        ' stroke-width="2" opacity="0.35"/>'
        for i in range(34)
    )
    return gradients(sea=colors) + '<rect width="1136" height="640" fill="url(#sea)"/>' + rays + bubbles


def reef():
    hills = (
        '<path d="M0,430 Q140,330 300,420 T640,400 T1136,380 V640 H0 Z" fill="#0a5a8a" opacity="0.55"/>'
        '<path d="M0,500 Q200,430 420,500 T860,480 T1136,500 V640 H0 Z" fill="#0a4a78" opacity="0.7"/>'
    )
    sand = (
        gradients(sand=("#ffe9b0", "#e0b070", "#a8743c"))
        + '<path d="M0,580 Q280,540 568,574 T1136,560 V640 H0 Z" fill="url(#sand)"/>'
    )
    return (
        water(("#6af0ff", "#1a90d0", "#0a3c80"))
        + hills
        + weed(66, 300, "#1a9a6a")
        + weed(96, 230, "#3cc07a")
        + weed(1050, 320, "#1a9a6a")
        + weed(1084, 240, "#3cc07a")
        + sand
        + coral(1030, 600, 1.1, "#ff6a7a", 5)
        + coral(1104, 610, 0.9, "#ffb04a", 7)
        + coral(30, 612, 0.9, "#c86aff", 3)
    )


PICTURES = {
    "closed": (150, 140, closed),
    "open": (150, 140, opened),
    "pearl": (60, 60, pearl),
    "mist": (160, 130, mist),
    "bubble": (40, 40, bubble),
    "mermaid": (250, 330, mermaid),
    "arm": (64, 110, arm),
}

if __name__ == "__main__":
    sheet("bonus_shells", {f"bonus_shells/{name}.png": picture for name, picture in PICTURES.items()}, 640)
    render(1136, 640, reef(), "bonus_shells_reef.png")
    shrink("bonus_shells.png", "bonus_shells_reef.png")
