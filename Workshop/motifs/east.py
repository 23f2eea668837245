"""The far east."""
import math

from draw import ball, rounded, shape, star, symbol
from motifs import circle, curve, ellipse, eyes, shine
from sheets import alone, gradients

DARK = "#3a0410"


def lantern():
    ribs = "".join(
        f'<path d="M65,24 Q{65 + x},62 65,100" fill="none" stroke="#8f0010" stroke-width="3.5" opacity="0.7"/>'
        for x in (-62, -26, 26, 62)
    )
    return gradients(paper=("#ffd07a", "#ff4a2a", "#b00c1c")) + symbol(
        (
            '<path d="M65,2 V20 M65,104 V116" stroke="#6b3300" stroke-width="5"/>'
            '<ellipse cx="65" cy="62" rx="52" ry="40" fill="url(#paper)" stroke="#5c000c"'
            ' stroke-width="4"/><ellipse cx="65" cy="66" rx="34" ry="28" fill="url(#glow)" opacity="0.9"/>'
        )
        + ribs
        + rounded(42, 16, 46, 12, 4, "url(#gold)", "#6b3300", 4)
        + rounded(42, 96, 46, 12, 4, "url(#gold)", "#6b3300", 4)
        + '<path d="M56,110 V128 M65,110 V130 M74,110 V128" stroke="#e3141e" stroke-width="5" stroke-linecap="round"/>'
    )


def fan():
    blades = "".join(
        f'<path d="M65,112 L{65 + 74 * math.cos(a):.1f},{112 - 92 * math.sin(a):.1f}'
        f' L{65 + 74 * math.cos(a + 0.36):.1f},{112 - 92 * math.sin(a + 0.36):.1f} Z" '
        f'fill="{("#ff6a80", "#e0285a")[i % 2]}" stroke="{DARK}" stroke-width="3" stroke-linejoin="round"/>'
        for i, a in ((i, 0.3 + i * 0.36) for i in range(7))
    )
    return symbol(
        blades
        + '<path d="M22,74 Q65,38 108,74" fill="none" stroke="url(#gold)" stroke-width="7"/>'
        + f'<path d="{star(65, 42, 13, 6)}" fill="url(#gold)" stroke="#6b3300" stroke-width="2"/>'
        + ball(65, 112, 9, "yellowBall", "#6b3300")
    )


def goldfish():
    """With fins like veils."""
    edge = "#7a1c04"
    scales = "".join(
        curve(f"M{x},{y - 8} q10,8 0,16", "#a8340a", 2.6, 0.55)
        for x, y in ((44, 56), (44, 74), (56, 48), (56, 66), (56, 84), (68, 57), (68, 75), (79, 66))
    )
    return gradients(scales=("#fff2a8", "#ff9a2e", "#e23a14"), veil=("#ffffff", "#ffd48a", "#ff7a3a")) + symbol(
        shape(
            "M80,64 Q90,24 126,6 Q122,34 112,52 Q130,66 128,104 Q112,96 104,84 Q106,110 84,126 Q76,98 74,78 Z",
            "url(#veil)",
            edge,
            4,
        )
        + curve("M88,62 Q100,34 116,20 M90,68 Q108,74 118,90 M84,76 Q92,96 90,112", edge, 2.6, 0.45)
        + shape("M32,42 Q40,6 78,12 Q72,30 84,50 Z", "url(#veil)", edge, 4)
        + curve("M46,36 Q52,20 66,18 M58,38 Q62,26 70,22", edge, 2.6, 0.45)
        + shape("M38,92 Q30,116 48,126 Q60,112 64,94 Z", "url(#veil)", edge, 4)
        + shape("M5,66 Q14,30 50,32 Q82,36 92,66 Q82,98 48,100 Q14,98 5,66 Z", "url(#scales)", edge, 4.4)
        + scales
        + shape("M42,78 Q50,102 68,98 Q64,82 54,74 Z", "url(#veil)", edge, 3)
        + circle(25, 58, 11, "#fff", edge, 3)
        + eyes((24, 58), radius=6)
        + curve("M7,74 Q14,80 20,76", edge, 3.4)
        + shine(46, 42, 14, 5, -8)
    )


def teapot():
    """Of blue and white porcelain."""
    edge = "#14285c"
    blossom = "".join(
        ellipse(60 + 13 * math.cos(a), 82 + 13 * math.sin(a), 9, 7, "#3a7ae8", edge, 1.6, turn=round(math.degrees(a)))
        for a in (math.tau * i / 5 - math.pi / 2 for i in range(5))
    ) + circle(60, 82, 6, "#ffd84a", edge, 1.6)
    return gradients(china=("#ffffff", "#eaf2ff", "#a8bfe8")) + symbol(
        curve("M94,58 Q128,46 124,78 Q118,104 90,100", edge, 15)
        + curve("M94,58 Q128,46 124,78 Q118,104 90,100", "#dfe9ff", 7)
        + shape("M30,96 Q10,88 10,62 Q10,52 2,46 L20,38 Q26,56 34,62 Z", "url(#china)", edge, 4.4)
        + shape("M24,80 Q24,44 60,42 Q98,44 98,80 Q98,108 80,118 H42 Q24,108 24,80 Z", "url(#china)", edge, 4.6)
        + blossom
        + curve("M32,92 Q38,104 46,98 M88,92 Q82,104 74,98 M36,66 q5,8 11,3 M84,66 q-5,8 -11,3", "#3a7ae8", 4)
        + shape("M34,48 Q36,26 60,26 Q86,26 88,48 Q60,58 34,48 Z", "url(#china)", edge, 4.2)
        + curve("M40,45 Q60,52 82,45", "#3a7ae8", 4)
        + ball(60, 20, 8, "blue", edge)
        + shine(40, 66, 6, 12, 16)
    )


def lotus():
    """A flower on its leaf."""
    edge = "#7a0c4c"
    petal = "M65,104 Q36,70 65,16 Q94,70 65,104 Z"
    outer = "".join(
        f'<path d="{petal}" transform="rotate({turn} 65 104) translate(0 {abs(turn) * 0.14:.1f})"'
        f' fill="url(#petal)" stroke="{edge}" stroke-width="4" stroke-linejoin="round"/>'
        for turn in (-74, 74, -50, 50, -25, 25, 0)
    )
    front = "".join(
        f'<path d="M65,108 Q46,88 65,56 Q84,88 65,108 Z" transform="rotate({turn} 65 108)"'
        f' fill="url(#inner)" stroke="{edge}" stroke-width="3.4" stroke-linejoin="round"/>'
        for turn in (-58, 58, -22, 22)
    )
    return gradients(
        petal=("#ff5aa8", "#ffb0dc", "#fff0fa"), inner=("#ffd0ec", "#fff6fc"), pad=("#a8f07a", "#2c9c4c", "#0c5c34")
    ) + symbol(
        '<g transform="translate(65 122) scale(0.9) translate(-65 -122)">'
        + ellipse(65, 108, 62, 17, "url(#pad)", "#083c24", 4)
        + outer
        + front
        + ellipse(65, 106, 12, 5, "url(#gold)", "#8a4a04", 2.4)
        + "</g>"
    )


def bamboo(x, base, height, width=20, turn=0, colors=("#d8f47a", "#7cc03a", "#2c7424"), leaves=True):
    """A stalk for scenes, with leaves at its joints."""
    step, edge = 84 * width / 20, "#143c14"
    stalk = "".join(
        rounded(-width / 2, -y - step + 3, width, step - 2, width * 0.3, "url(#stalk)", edge, 3.4)
        + curve(f"M{-width * 0.2:.1f},{-y - 12} V{-y - step + 16:.0f}", "#fff", width * 0.16, 0.5)
        for y in (i * step for i in range(int(height / step) + 1))
    )
    leaf = (
        f'<path d="M0,0 Q24,-18 66,-4 Q30,12 0,0 Z" fill="url(#leaf)" stroke="{edge}" stroke-width="3"'
        ' stroke-linejoin="round"/>'
    )
    twigs = (
        "".join(
            f'<g transform="translate({side * width * 0.4:.1f} {-i * step:.0f}) scale({side * width / 20:.2f}'
            f' {width / 20:.2f})"><g transform="rotate(-30)">{leaf}</g><g transform="rotate(16)">{leaf}</g></g>'
            for i in range(2, int(height / step) + 1)
            for side in ((-1) ** i,)
        )
        if leaves
        else ""
    )
    return alone(
        (
            '<linearGradient id="stalk">'
            f'{"".join(f"""<stop offset="{i / 2}" stop-color="{color}"/>""" for i, color in enumerate(colors))}'
            "</linearGradient>"
        )
        + gradients(leaf=colors)
        + f'<g transform="translate({x} {base}) rotate({turn})">{stalk}{twigs}</g>'
    )


def pagoda(x, base, size=1, lit=False, roof=("#ff7a5a", "#c8281c", "#6b0c10")):
    """Three roofs, one above the other."""
    edge, body = "#2c0a14", ""
    for i, (wide, top) in enumerate(((92, -96), (72, -172), (52, -240))):
        window = "#ffe07a" if lit else "#7a3a1c"
        body += rounded(-wide * 0.62, top + 8, wide * 1.24, 90 - i * 8, 2, "url(#walls)", edge, 4) + "".join(
            rounded(side * wide * 0.32 - 8, top + 34, 16, 30, 7, window, edge, 3) for side in (-1, 1)
        )
        half = (
            f"M0,{top - 30} Q{wide * 0.5:.0f},{top - 18} {wide + 22},{top - 14} Q{wide + 10},{top + 10}"
            f" {wide * 0.8:.0f},{top + 18} H0 Z"
        )
        body += "".join(
            f'<g transform="scale({side} 1)"><path d="{half}" fill="url(#roof)" stroke="{edge}"'
            ' stroke-width="4" stroke-linejoin="round"/></g>'
            for side in (-1, 1)
        )
        body += curve(f"M{-wide * 0.7:.0f},{top + 8} H{wide * 0.7:.0f}", "#ffd84a", 4)
    body += shape("M-5,-262 L0,-306 L5,-262 Z", "url(#gold)", edge, 3) + circle(0, -276, 8, "url(#gold)", edge, 3)
    return alone(
        gradients(walls=("#fff0d0", "#e8b880"), roof=roof)
        + f'<g transform="translate({x} {base}) scale({size})">{body}</g>'
    )
