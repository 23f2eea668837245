"""Fruits beside those of draw.py, each in a box of 130 × 130."""
import math

from draw import shape, symbol
from motifs import circle, curve, ellipse
from sheets import gradients


def leaf(x, y, turn, scale=1):
    return (
        f'<g transform="translate({x} {y}) rotate({turn}) scale({scale})">'
        + shape("M0,0 Q16,-20 44,-8 Q30,16 0,0 Z", "url(#green)", "#0b4d0c", 3.4)
        + curve("M6,-1 Q20,-4 34,-5", "#0b4d0c", 2.4, 0.5)
        + "</g>"
    )


def glaze(x, y, rx, ry, turn=-30):
    return ellipse(x, y, rx, ry, "#fff", opacity=0.78, turn=turn)


def apple():
    return gradients(peel=("#ff9a8a", "#e8182c", "#84000f")) + symbol(
        shape(
            (
                "M65,34 Q80,20 102,28 Q126,40 120,74 Q112,116 84,124 Q72,126 65,120 Q58,126 46,124 Q18,116 10,74 Q4,40"
                " 28,28 Q50,20 65,34 Z"
            ),
            "url(#peel)",
            "#4a0008",
            4.4,
        )
        + curve("M65,38 Q62,20 70,6", "#5b3413", 7)
        + curve("M52,36 Q65,44 78,36", "#4a0008", 3.4, 0.6)
        + leaf(70, 20, 4)
        + glaze(34, 54, 9, 17, 24)
    )


def orange():
    dots = "".join(
        circle(round(65 + r * math.cos(a), 1), round(72 + r * math.sin(a), 1), 1.7, "#b84a04", opacity=0.5)
        for i, (r, a) in enumerate((12 + i * 4.3 % 34, i * 2.4) for i in range(16))
    )
    return gradients(peel=("#ffe08a", "#ff9a1a", "#cc5204")) + symbol(
        circle(65, 72, 53, "url(#peel)", "#6b2a02", 4.4)
        + dots
        + curve("M65,24 V12", "#5b3413", 7)
        + leaf(66, 22, -6)
        + '<path d="M65,20 l5,5 7,1 -5,5 1,7 -8,-3 -8,3 1,-7 -5,-5 7,-1 Z" fill="#2c7a12"/>'
        + glaze(40, 48, 15, 8)
    )


def strawberry():
    seeds = "".join(
        f'<ellipse cx="{x}" cy="{y}" rx="2.6" ry="4" fill="#ffe884" stroke="#8c1010" stroke-width="1.2"/>'
        for x, y in (
            (36, 54),
            (54, 50),
            (76, 50),
            (94, 54),
            (28, 68),
            (45, 68),
            (65, 66),
            (85, 68),
            (102, 68),
            (38, 84),
            (56, 84),
            (74, 84),
            (92, 84),
            (50, 100),
            (65, 102),
            (80, 100),
            (65, 116),
        )
    )
    return gradients(berry=("#ff8a8a", "#f01c34", "#94000f")) + symbol(
        shape("M65,30 Q112,24 118,58 Q116,100 65,128 Q14,100 12,58 Q18,24 65,30 Z", "url(#berry)", "#4a0008", 4.4)
        + seeds
        + glaze(30, 50, 6, 12, 20)
        + shape(
            "M65,34 L50,48 L42,32 L20,36 L34,20 Q48,12 60,18 L62,4 H72 L70,18 Q86,12 98,20 L110,36 L88,32 L80,48 Z",
            "url(#green)",
            "#0b4d0c",
            3.6,
        )
    )


def watermelon():
    seeds = "".join(
        f'<path d="M0,-5 Q5,3 0,6 Q-5,3 0,-5 Z" transform="translate({x} {y}) rotate({t})" fill="#24101c"/>'
        for x, y, t in ((36, 60, 24), (52, 74, 12), (65, 56, 0), (80, 74, -12), (94, 60, -24), (65, 92, 0))
    )
    return gradients(flesh=("#ff9a9a", "#f83a54", "#d01438"), rind=("#b8f07a", "#3ca82c", "#0c5c1c")) + symbol(
        shape("M4,44 Q65,20 126,44 Q118,124 65,124 Q12,124 4,44 Z", "url(#rind)", "#063c10", 4.4)
        + shape("M12,47 Q65,27 118,47 Q110,114 65,114 Q20,114 12,47 Z", "#f4ffd0", "none", 0)
        + shape("M18,49 Q65,32 112,49 Q104,107 65,107 Q26,107 18,49 Z", "url(#flesh)", "none", 0)
        + seeds
        + curve("M30,50 Q46,43 62,43", "#fff", 5, 0.6)
    )


def banana():
    one = (
        shape(
            "M92,10 L104,8 L106,22 Q118,72 76,106 Q48,126 16,118 L12,108 Q60,100 80,66 Q92,44 90,24 Z",
            "url(#peel)",
            "#6b4202",
            4.4,
        )
        + curve("M99,26 Q106,68 70,98 Q50,112 26,112", "#c07c04", 3.4, 0.6)
        + curve("M88,52 Q76,84 48,98", "#fff", 4.6, 0.6)
    )
    return gradients(peel=("#fff8a8", "#ffd81c", "#e09404")) + symbol(
        '<g transform="translate(14 4) scale(0.88)">'
        + f'<g transform="rotate(20 96 14) translate(4 0)">{one}</g>'
        + one
        + shape("M90,6 L106,3 L108,18 L91,21 Z", "#8c5a1c", "#3c2004", 3.4)
        + shape("M11,107 L20,106 L21,119 L14,119 Z", "#5c3a14", "#3c2004", 2.6)
        + "</g>"
    )


def pineapple():
    net = "".join(f"M{20 + i * 18},48 L{66 + i * 18},124 M{110 - i * 18},48 L{64 - i * 18},124 " for i in range(-3, 6))
    crown = "".join(
        f'<path d="M-7,0 Q-10,-24 0,-40 Q10,-24 7,0 Z" transform="translate({x} 44) rotate({t}) scale({s})"'
        ' fill="url(#green)" stroke="#0b4d0c" stroke-width="3.4" stroke-linejoin="round"/>'
        for x, t, s in (
            (46, -62, 0.9),
            (84, 62, 0.9),
            (52, -36, 1.05),
            (78, 36, 1.05),
            (58, -14, 1.12),
            (72, 14, 1.12),
            (65, 0, 0.9),
        )
    )
    return gradients(peel=("#ffe884", "#f5a81c", "#b05c04")) + symbol(
        '<clipPath id="fruit"><ellipse cx="65" cy="84" rx="37" ry="41"/></clipPath>'
        + crown
        + ellipse(65, 84, 37, 41, "url(#peel)", "#5c2c02", 4.4)
        + f'<g clip-path="url(#fruit)">{curve(net, "#8c4a04", 3, 0.75)}</g>'
        + glaze(46, 66, 6, 12, 20)
    )


def pear():
    return gradients(peel=("#f4ffa0", "#b4d82c", "#5c8c0c")) + symbol(
        shape(
            (
                "M65,20 Q86,20 88,44 Q92,58 106,74 Q120,108 88,122 Q65,130 42,122 Q10,108 24,74 Q38,58 42,44 Q44,20"
                " 65,20 Z"
            ),
            "url(#peel)",
            "#2c4404",
            4.4,
        )
        + curve("M65,24 Q64,12 72,4", "#5b3413", 7)
        + leaf(70, 14, 10, 0.9)
        + glaze(38, 82, 7, 15, 24)
    )


def peach():
    return gradients(peel=("#ffe8b0", "#ff9c5c", "#e0443c")) + symbol(
        shape(
            "M62,28 Q92,14 114,38 Q130,72 104,104 Q84,124 65,124 Q44,124 24,102 Q2,72 20,40 Q38,16 62,28 Z",
            "url(#peel)",
            "#6b1c10",
            4.4,
        )
        + curve("M64,30 Q48,58 62,92", "#c03c24", 4, 0.6)
        + curve("M64,28 V14", "#5b3413", 7)
        + leaf(66, 22, 0, 1.1)
        + leaf(62, 22, 196, 0.7)
        + glaze(34, 54, 7, 14, 28)
    )


def grapes():
    places = [
        (x, y) for y, row in ((46, (31, 54, 77, 100)), (66, (42, 65, 88)), (86, (54, 77)), (106, (65,))) for x in row
    ]
    return gradients(grape=("#e8ffa0", "#9cd42c", "#4c8c0c")) + symbol(
        curve("M65,38 Q62,20 74,8", "#5b3413", 7)
        + leaf(70, 24, -10, 1.1)
        + leaf(60, 26, 200, 0.9)
        + "".join(circle(x, y, 15, "url(#grape)", "#244404", 3.6) + glaze(x - 5, y - 6, 4.6, 3) for x, y in places)
    )
