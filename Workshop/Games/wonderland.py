"""Wonderland."""
import math

from classic_kit import ClassicGame, film, heard, repeated, spread, there_and_back
from draw import at, rounded, shape, star, symbol, text
from game_files import Replaced, server_lines
from motifs import around, circle, curve, on_circle, scaled, shine
from sheets import gradients

INK = "#2a1030"


def heart(x, y, size, fill="url(#red)", outline="#5c000c", line=3):
    s = size / 2
    return shape(
        (
            f"M{x},{y + s:.1f} C{x - 1.5 * s:.1f},{y - 0.1 * s:.1f} {x - 1.05 * s:.1f},{y - 1.15 * s:.1f}"
            f" {x},{y - 0.35 * s:.1f} "
            f"C{x + 1.05 * s:.1f},{y - 1.15 * s:.1f} {x + 1.5 * s:.1f},{y - 0.1 * s:.1f} {x},{y + s:.1f} Z"
        ),
        fill,
        outline,
        line,
    )


def big_eyes(color, *places, radius=8):
    return "".join(
        f'<ellipse cx="{x}" cy="{y}" rx="{radius}" ry="{radius * 1.2:.1f}" fill="#fff" stroke="{INK}"'
        ' stroke-width="2.5"/>'
        + circle(x + 0.5, y + 1, radius * 0.62, color)
        + circle(x + 0.5, y + 1, radius * 0.34, INK)
        + circle(x + 2.5, y - 2, radius * 0.26, "#fff")
        for x, y in places
    )


# ---- The symbols, each in a box of 130 × 130


def alice():
    return gradients(
        blond=("#fff6b0", "#ffd24a", "#d98a14"),
        fair=("#fff0e0", "#ffd6b8", "#eca888"),
        sky=("#c8f0ff", "#4aa8f0", "#1a5cc0"),
    ) + symbol(
        shape(
            "M65,8 Q112,8 112,62 Q112,92 124,116 Q100,128 86,112 H44 Q30,128 6,116 Q18,92 18,62 Q18,8 65,8 Z",
            "url(#blond)",
            "#7a3c04",
            4,
        )
        + curve("M24,100 Q30,84 26,60 M106,100 Q100,84 104,60", "#d98a14", 4, 0.7)
        + shape("M38,128 Q40,106 56,104 L65,112 L74,104 Q90,106 92,128 Z", "url(#sky)", "#0c2c6b", 4)
        + shape("M50,106 L65,117 L57,126 L42,114 Z M80,106 L65,117 L73,126 L88,114 Z", "#fff", "#0c2c6b", 3)
        + shape("M65,30 Q98,32 98,66 Q96,100 65,106 Q34,100 32,66 Q32,32 65,30 Z", "url(#fair)", "#8a4a2c", 4)
        + shape("M65,30 Q60,54 30,62 Q26,24 65,20 Q104,24 100,62 Q74,54 65,30 Z", "url(#blond)", "#7a3c04", 3)
        + shape("M22,44 Q30,12 65,12 Q100,12 108,44 L100,46 Q92,23 65,23 Q38,23 30,46 Z", "url(#sky)", "#0c2c6b", 3)
        + shape("M65,14 Q44,-4 40,10 Q42,24 65,18 Q88,24 90,10 Q86,-4 65,14 Z", "url(#sky)", "#0c2c6b", 3)
        + circle(65, 15, 5, "#fff", "#0c2c6b", 2.5)
        + big_eyes("#2a8ae0", (50, 70), (80, 70))
        + curve("M41,59 Q49,54 57,58 M73,58 Q81,54 89,59", "#9a5a14", 3)
        + circle(42, 85, 6, "#ff8c8c", opacity=0.55)
        + circle(88, 85, 6, "#ff8c8c", opacity=0.55)
        + curve("M64,80 Q62,84 66,84", "#c2704a", 2.5)
        + shape("M54,90 Q65,95 76,90 Q72,100 65,100 Q58,100 54,90 Z", "#e0304a", "#7b0010", 2)
    )


def hatter():
    curls = "".join(
        circle(x, y, r, "url(#ginger)", "#7a2404", 3)
        for x, y, r in ((24, 70, 12), (20, 86, 13), (28, 100, 12), (106, 70, 12), (110, 86, 13), (102, 100, 12))
    )
    return gradients(
        ginger=("#ffc27a", "#f5812a", "#b8440a"),
        velvet=("#8cf0a0", "#1f9a5c", "#0a4a34"),
        fair=("#fff0e0", "#ffd6b8", "#eca888"),
        band=("#ffb0e0", "#d02a8c", "#6b0a4c"),
    ) + symbol(
        curls
        + shape("M65,44 Q98,46 98,80 Q96,112 65,118 Q34,112 32,80 Q32,46 65,44 Z", "url(#fair)", "#8a4a2c", 4)
        + shape("M28,4 Q65,-6 108,8 Q98,30 100,52 H32 Q34,30 28,4 Z", "url(#velvet)", "#04281c", 4)
        + shape("M33,36 Q66,44 100,37 V52 H32 Z", "url(#band)", "#4a0634", 3)
        + shape(
            "M6,54 Q10,42 30,48 Q65,58 100,48 Q120,42 124,54 Q112,68 65,68 Q18,68 6,54 Z", "url(#velvet)", "#04281c", 4
        )
        + '<g transform="rotate(10 86 26)">'
        + rounded(70, 13, 34, 26, 3, "#fffdf0", "#5d3a04", 2.5)
        + text(87, 32, 15, "10/6", INK, INK, 0.1)
        + "</g>"
        + big_eyes("#35b51f", (50, 80), (80, 80), radius=7.5)
        + curve("M40,70 Q50,64 58,71 M72,71 Q80,64 90,70", "#b8440a", 4)
        + shape("M65,82 Q76,88 70,95 Q62,98 59,92 Q60,86 65,82 Z", "#ffb49a", "#b0603c", 2.5)
        + shape("M42,96 Q65,106 88,96 Q84,114 65,114 Q46,114 42,96 Z", "#7b1020", "#4a0408", 3)
        + '<path d="M46,99 Q65,107 84,99 L82,104 Q65,110 48,104 Z" fill="#fff"/>'
        + shape("M65,120 L40,110 V130 Z M65,120 L90,110 V130 Z", "url(#band)", "#4a0634", 3)
        + circle(65, 120, 5, "url(#gold)", "#4a0634", 2.5)
    )


def caterpillar():
    body = "".join(
        circle(x, y, r, "url(#leaf)", "#0c4a14", 4)
        + curve(
            f"M{x - r * 0.5:.0f},{y + r * 0.35:.0f} Q{x},{y + r * 0.7:.0f} {x + r * 0.5:.0f},{y + r * 0.35:.0f}",
            "#ffe84a",
            4,
            0.8,
        )
        for x, y, r in ((110, 84, 13), (95, 92, 16), (75, 92, 18), (58, 80, 20))
    )
    return gradients(
        leaf=("#e8ffa0", "#7ad02a", "#1f8a2c"),
        cap=("#ff9aa8", "#e0243c", "#8a0420"),
        stalk=("#fffdf0", "#f0dcc0", "#c2a07a"),
    ) + symbol(
        shape("M50,104 H84 Q80,118 88,128 H46 Q54,118 50,104 Z", "url(#stalk)", "#6b4a24", 4)
        + shape("M4,110 Q10,82 66,82 Q122,82 128,110 Q100,118 66,118 Q32,118 4,110 Z", "url(#cap)", "#5c000c", 4)
        + "".join(
            f'<ellipse cx="{x}" cy="{y}" rx="{r}" ry="{r * 0.6:.1f}" fill="#fff" opacity="0.9"/>'
            for x, y, r in ((24, 104, 8), (104, 108, 7), (64, 111, 8))
        )
        + body
        + curve("M30,24 Q20,4 10,10 M58,22 Q62,2 76,6", "#0c4a14", 4)
        + circle(10, 11, 6, "url(#yellowBall)", "#0c4a14", 3)
        + circle(77, 7, 6, "url(#yellowBall)", "#0c4a14", 3)
        + circle(44, 46, 32, "url(#leaf)", "#0c4a14", 4)
        + big_eyes("#9b34e0", (34, 42), (56, 42), radius=8.5)
        + curve("M24,29 Q33,23 41,29 M50,29 Q58,23 66,29", "#0c4a14", 4)
        + curve("M32,60 Q45,71 58,60", "#0c4a14", 4)
        + circle(24, 55, 5, "#ff8c6a", opacity=0.6)
        + circle(66, 55, 5, "#ff8c6a", opacity=0.6)
        + shine(32, 22, 9, 5)
    )


def rabbit():
    return gradients(fur=("#ffffff", "#f4eef8", "#c8b4d4"), coat=("#ff8a7a", "#e0243c", "#8a0420")) + symbol(
        shape("M46,52 Q22,30 28,2 Q50,0 60,48 Z", "url(#fur)", "#5a3a6b", 4)
        + shape("M47,44 Q33,26 35,10 Q48,16 54,44 Z", "#ffb4c8", "none", 0)
        + shape("M72,48 Q78,4 98,2 Q116,12 118,34 L106,30 Q98,46 86,52 Z", "url(#fur)", "#5a3a6b", 4)
        + shape("M78,46 Q84,16 97,10 Q104,16 106,24 Q94,28 86,46 Z", "#ffb4c8", "none", 0)
        + shape("M22,130 Q24,104 46,100 H84 Q106,104 108,130 Z", "url(#coat)", "#4a0410", 4)
        + shape("M50,100 L65,122 L80,100 Z", "#fff", "#4a0410", 3)
        + shape("M65,38 Q102,40 102,74 Q104,106 65,108 Q26,106 28,74 Q28,40 65,38 Z", "url(#fur)", "#5a3a6b", 4)
        + '<ellipse cx="65" cy="90" rx="22" ry="15" fill="#fff" stroke="#c8b4d4" stroke-width="2"/>'
        + big_eyes("#e0243c", (48, 68), (82, 68), radius=8.5)
        + '<circle cx="82" cy="68" r="14" fill="#d5fbff" fill-opacity="0.25" stroke="#7a4303" stroke-width="6"/>'
        '<circle cx="82" cy="68" r="14" fill="none" stroke="#ffd84a" stroke-width="3"/>'
        + curve("M95,74 Q106,92 98,112", "#d98a1a", 2.5)
        + shape("M58,80 Q65,76 72,80 Q70,88 65,88 Q60,88 58,80 Z", "#ff7a9a", "#8a1c3c", 2.5)
        + curve("M65,88 V93 M56,93 Q61,99 65,93 Q69,99 74,93", "#5a3a6b", 3)
        + shape("M60,97 H70 V104 H60 Z", "#fff", "#5a3a6b", 2)
        + curve("M65,97 V104", "#5a3a6b", 1.5)
        + curve("M36,88 L16,84 M36,93 L16,96 M94,88 L112,84", "#8a6a9a", 2.5)
        + circle(98, 116, 13, "url(#gold)", "#5d2a04", 3)
        + circle(98, 116, 8.5, "#fffdf2", "#5d2a04", 1.5)
        + curve("M98,116 V110 M98,116 H102", INK, 2)
    )


def twins():
    def twin(x, turn, gaze):
        return (
            f'<g transform="rotate({turn} {x} 90)">'
            + shape(f"M{x - 32},130 Q{x - 30},102 {x},102 Q{x + 30},102 {x + 32},130 Z", "url(#stripes)", "#5c2a04", 4)
            + curve(f"M{x - 16},108 V130 M{x},104 V130 M{x + 16},108 V130", "#fff3c0", 5, 0.9)
            + circle(x, 74, 32, "url(#fair)", "#8a4a2c", 4)
            + shape(
                f"M{x - 31},62 Q{x - 28},34 {x},34 Q{x + 28},34 {x + 31},62 Q{x},50 {x - 31},62 Z",
                "url(#capRed)",
                "#5c000c",
                4,
            )
            + curve(f"M{x},35 V18", "#5d2a04", 4)
            + shape(f"M{x},12 L{x + 18},18 L{x},25 Z", "url(#yellowBall)", "#7a4303", 3)
            + big_eyes("#8a4a1c", (x - 11, 72), (x + 11, 72), radius=6.5)
            + circle(x - 19, 84, 5.5, "#ff7a6a", opacity=0.6)
            + circle(x + 19, 84, 5.5, "#ff7a6a", opacity=0.6)
            + circle(x + gaze, 81, 4, "#ffb49a", "#b0603c", 2)
            + curve(f"M{x - 10},90 Q{x},98 {x + 10},90", "#7b1020", 3.5)
            + "</g>"
        )

    return gradients(
        fair=("#fff0e0", "#ffd6b8", "#eca888"),
        capRed=("#ff9a8c", "#ed1c24", "#8f0010"),
        stripes=("#ffd84a", "#f0861a", "#a84a06"),
    ) + symbol(twin(92, 7, 1) + twin(38, -7, -1))


def cat():
    teeth = "".join(
        curve(f"M{x},{y} v{h}", INK, 2)
        for x, y, h in (
            (33, 83, 10),
            (44, 87, 13),
            (55, 89, 14),
            (66, 90, 15),
            (77, 89, 14),
            (88, 87, 13),
            (99, 83, 10),
        )
    )
    return gradients(plum=("#ffb4f0", "#c24ad8", "#6a1a9c"), moon=("#fffdf0", "#fff4c8", "#f0d07a")) + symbol(
        shape("M18,54 Q8,14 18,8 Q36,14 46,32 Z M112,54 Q122,14 112,8 Q94,14 84,32 Z", "url(#plum)", "#2c0452", 4)
        + shape(
            "M65,26 Q104,26 118,58 Q130,96 98,114 Q65,124 32,114 Q0,96 12,58 Q26,26 65,26 Z", "url(#plum)", "#2c0452", 4
        )
        + curve(
            "M65,30 V46 M48,32 L52,46 M82,32 L78,46 M12,70 L28,74 M118,70 L102,74 M12,88 L24,86 M118,88 L106,86",
            "#5a1090",
            7,
            0.85,
        )
        + "".join(
            f'<ellipse cx="{x}" cy="60" rx="14" ry="12" fill="url(#yellowBall)" stroke="#2c0452"'
            f' stroke-width="3"/><ellipse cx="{x}" cy="60" rx="4" ry="9" fill="{INK}"/>'
            + circle(x + 4, 55, 2.5, "#fff")
            for x in (42, 88)
        )
        + shape("M58,70 H72 L65,78 Z", "#ff7ab0", "#2c0452", 3)
        + shape("M18,76 Q65,96 112,76 Q108,108 65,112 Q22,108 18,76 Z", "url(#moon)", "#2c0452", 4)
        + teeth
        + curve("M24,92 Q65,112 106,92", INK, 2)
    )


def queen():
    return gradients(
        fair=("#fff4ec", "#ffdcc8", "#eaa898"),
        raven=("#6a5a8a", "#2a1a44", "#120824"),
        ruff=("#ffffff", "#ffe8f0", "#e8a8c0"),
    ) + symbol(
        shape(
            "M6,96 L18,76 L30,92 L36,72 L50,92 H80 L94,72 L100,92 L112,76 L124,96 Q100,128 65,128 Q30,128 6,96 Z",
            "url(#ruff)",
            "#7a1440",
            4,
        )
        + circle(26, 60, 17, "url(#raven)", "#0a0414", 4)
        + circle(104, 60, 17, "url(#raven)", "#0a0414", 4)
        + shape("M65,26 Q100,28 99,64 Q96,102 65,108 Q34,102 31,64 Q30,28 65,26 Z", "url(#fair)", "#8a3c3c", 4)
        + shape("M65,34 Q56,50 30,58 Q28,22 65,20 Q102,22 100,58 Q74,50 65,34 Z", "url(#raven)", "#0a0414", 3)
        + shape("M34,30 L28,0 L47,14 L65,-4 L83,14 L102,0 L96,30 Q65,20 34,30 Z", "url(#gold)", "#6b3300", 4)
        + heart(65, 16, 13)
        + big_eyes("#8a1c3c", (50, 68), (80, 68), radius=7.5)
        + shape("M38,56 Q49,50 59,60 L57,63 Q48,56 38,60 Z M92,56 Q81,50 71,60 L73,63 Q82,56 92,60 Z", INK, "none", 0)
        + curve("M40,64 L58,62 M90,64 L72,62", "#3aa0d0", 4, 0.5)
        + circle(42, 84, 7, "#ff5a6a", opacity=0.5)
        + circle(88, 84, 7, "#ff5a6a", opacity=0.5)
        + curve("M64,76 Q60,83 66,83", "#b0604a", 2.5)
        + heart(65, 94, 15, "url(#red)", "#5c000c", 2)
        + heart(65, 118, 14)
    )


def bottle():
    return gradients(glass=("#f4d8ff", "#c86af0", "#6a1ab0"), cork=("#ffdca0", "#c98a4a", "#7a4a1c")) + symbol(
        shape("M52,6 H78 V24 H52 Z", "url(#cork)", "#4a2406", 4)
        + shape(
            "M48,22 H82 V42 Q112,54 112,88 Q112,124 65,124 Q18,124 18,88 Q18,54 48,42 Z", "url(#glass)", "#2c0452", 4
        )
        + shape("M23,76 Q44,66 65,76 Q86,86 107,76 Q112,119 65,119 Q18,119 23,76 Z", "#ff5ac8", "none", 0, opacity=0.7)
        + "".join(circle(x, y, r, "#fff", opacity=0.7) for x, y, r in ((36, 104, 4), (92, 98, 5), (84, 110, 3)))
        + '<g transform="rotate(-7 65 86)">'
        + rounded(27, 66, 76, 38, 6, "#fffdf0", "#5d3a04", 3)
        + text(65, 83, 17, "DRINK", "#7b1040", "#fff", 0.1)
        + text(65, 99, 17, "ME", "#7b1040", "#fff", 0.1)
        + "</g>"
        + shine(40, 56, 5, 12, 40)
    )


# ---- The garden


def mushroom(x, base, height, width, cap, lean=0):
    """It stands on the base."""
    top = base - height
    dots = "".join(
        f'<ellipse cx="{px * width:.0f}" cy="{py * width:.0f}" rx="{r * width:.0f}" ry="{r * width * 0.7:.0f}"'
        ' fill="#fff" opacity="0.85"/>'
        for px, py, r in (
            (-0.28, -0.12, 0.07),
            (0.02, -0.24, 0.09),
            (0.28, -0.1, 0.06),
            (-0.08, -0.06, 0.05),
            (0.14, -0.07, 0.04),
        )
    )
    stalk = width * 0.13
    return (
        f'<g transform="rotate({lean} {x} {base})">'
        + shape(
            (
                f"M{x - stalk},{top} Q{x - stalk * 0.6},{(top + base) / 2} {x - stalk * 1.5},{base}"
                f" H{x + stalk * 1.5} Q{x + stalk * 0.6},{(top + base) / 2} {x + stalk},{top} Z"
            ),
            "url(#stem)",
            INK,
            4,
        )
        + f'<ellipse cx="{x}" cy="{top + width * 0.03:.0f}" rx="{width * 0.42:.0f}" ry="{width * 0.08:.0f}"'
        f' fill="#c89ab0" stroke="{INK}" stroke-width="3"/>'
        + f'<g transform="translate({x} {top})">'
        + shape(
            (
                f"M{-width / 2:.0f},0"
                f" Q{-width * 0.45:.0f},{-width * 0.42:.0f} 0,{-width * 0.42:.0f}"
                f" Q{width * 0.45:.0f},{-width * 0.42:.0f} {width / 2:.0f},0"
                f" Q0,{width * 0.1:.0f} {-width / 2:.0f},0 Z"
            ),
            f"url(#{cap})",
            INK,
            4,
        )
        + dots
        + "</g></g>"
    )


def cup(x, y, width, fill, turn=0):
    """It stands on its saucer at the place."""
    w = width / 2
    return (
        f'<g transform="translate({x} {y}) rotate({turn})">'
        + f'<ellipse cx="0" cy="0" rx="{w * 1.25:.0f}" ry="{w * 0.26:.0f}" fill="url(#china)" stroke="{INK}"'
        ' stroke-width="3"/>'
        + f'<path d="M{w * 0.8:.0f},{-w * 0.85:.0f} q{w * 0.75:.0f},-4 {w * 0.5:.0f},{w * 0.42:.0f}'
        f' q-8,{w * 0.25:.0f} {-w * 0.66:.0f},{w * 0.14:.0f}" fill="none" stroke="{INK}"'
        f' stroke-width="{w * 0.3:.0f}"/><path d="M{w * 0.8:.0f},{-w * 0.85:.0f}'
        f' q{w * 0.75:.0f},-4 {w * 0.5:.0f},{w * 0.42:.0f} q-8,{w * 0.25:.0f} {-w * 0.66:.0f},{w * 0.14:.0f}"'
        f' fill="none" stroke="#fff4e8" stroke-width="{w * 0.14:.0f}"/>'
        + shape(
            (
                f"M{-w:.0f},{-w * 1.05:.0f} H{w:.0f} Q{w:.0f},{-w * 0.2:.0f} {w * 0.45:.0f},{-w * 0.04:.0f}"
                f" H{-w * 0.45:.0f} Q{-w:.0f},{-w * 0.2:.0f} {-w:.0f},{-w * 1.05:.0f} Z"
            ),
            f"url(#{fill})",
            INK,
            3,
        )
        + (
            f'<ellipse cx="0" cy="{-w * 1.05:.0f}" rx="{w:.0f}" ry="{w * 0.2:.0f}" fill="#7a3c14" stroke="{INK}"'
            ' stroke-width="3"/>'
        )
        + heart(0, -w * 0.55, w * 0.5, "#fff", "none", 0)
        + "</g>"
    )


def rose(x, y, size, painted=True):
    """Of 64 × 64 when it is of size 1."""
    petals = ("petal", "#6b0014") if painted else ("white", "#8a7a9a")
    body = (
        shape("M10,44 Q-2,58 6,62 Q20,62 24,50 Z M54,44 Q66,58 58,62 Q44,62 40,50 Z", "url(#green)", "#0b4d0c", 2.5)
        + "".join(circle(x, y, 14, f"url(#{petals[0]})", petals[1], 2.5) for x, y in around(32, 30, 15, 5, -1.57))
        + circle(32, 30, 14, f"url(#{petals[0]})", petals[1], 2.5)
        + curve("M32,30 q-6,-3 -2,-7 q8,-3 9,5 q-1,10 -11,8 q-8,-4 -5,-13", petals[1], 2.5)
    )
    return (
        gradients(petal=("#ff9aa0", "#e8142c", "#8f0018"), white=("#ffffff", "#f8ecf8", "#d0bcd8"))
        + f'<g transform="translate({x - 32 * size} {y - 32 * size}) scale({size})">{body}</g>'
    )


SHADES = gradients(
    stem=("#fffdf0", "#e8d4e0", "#a88ab0"),
    capPink=("#ff9ad0", "#e0408c", "#7a0c4c"),
    capBlue=("#a0f0ff", "#2a9ce0", "#0c3a8c"),
    capGold=("#fff0a0", "#f5a02a", "#a84a0a"),
    china=("#ffffff", "#ffeef8", "#d8b8d8"),
    cupBlue=("#d5fbff", "#5ac8f0", "#1a6ab0"),
    cupPink=("#ffe0f0", "#ff8cc4", "#c2347c"),
    cupGreen=("#e8ffc8", "#8cd84a", "#3a8a1c"),
)


def garden(game):
    """What the bars and the reels leave to see lies at both sides."""
    body = (
        gradients(
            dusk=("#2a1a6b", "#6a3ab0", "#f08ac0", "#ffe0b0"),
            far=("#4ab0a0", "#1c6a70"),
            near=("#5ac25a", "#17704a", "#0a3c34"),
            hedge=("#3aa05a", "#0f5a40"),
        )
        + SHADES
    )
    body += '<rect width="1136" height="640" fill="url(#dusk)"/>' + "".join(
        f'<path d="{star(i * 263 % 1136, 14 + i * 97 % 230, 3 + i % 4 * 2, 1.2, 4)}" fill="#fff"'
        f' opacity="{0.5 + i % 4 * 0.15:.2f}"/>'
        for i in range(60)
    )
    body += (
        '<g transform="translate(798 -6)">'
        + circle(170, 165, 86, "url(#glow)")
        + shape("M118,142 Q170,176 222,142 Q212,204 170,204 Q128,204 118,142 Z", "#fffbd0", "#c87ad8", 3)
        + "".join(
            curve(f"M{x},{161 - abs(x - 170) * 0.16:.0f} V{200 - abs(x - 170) * 0.55:.0f}", "#c87ad8", 2.5)
            for x in (140, 155, 170, 185, 200)
        )
        + "</g>"
    )
    body += '<path d="M0,330 Q180,250 380,320 T760,300 T1136,320 V640 H0 Z" fill="url(#far)"/>'
    for x, height in ((934, 62), (964, 92), (994, 54)):
        body += (
            rounded(x - 13, 322 - height, 26, height, 2, "#f4c8e8", INK, 3)
            + shape(f"M{x - 19},{324 - height} L{x},{288 - height} L{x + 19},{324 - height} Z", "url(#capPink)", INK, 3)
            + heart(x, 346 - height, 12, "#b0246b", "none", 0)
        )
    body += '<path d="M0,392 Q220,330 420,380 T860,372 T1136,380 V640 H0 Z" fill="url(#near)"/>'
    for row in range(7):  # a path of cards' backs
        y, wide = 380 + row * row * 5 + row * 8, 22 + row * 13
        body += "".join(
            f'<path d="M{568 + (i - 3) * wide},{y} h{wide} l{(i - 2) * 2 + 4},{8 + row * 10} h{-wide - 6} Z"'
            f' fill="{("#f8f4ff", "#3a1a5c")[(i + row) % 2]}" opacity="0.9"/>'
            for i in range(6)
        )
    body += (
        mushroom(206, 470, 170, 190, "capPink", -4)
        + mushroom(108, 500, 240, 170, "capBlue", 3)
        + mushroom(240, 520, 66, 92, "capGold", 5)
        + mushroom(54, 520, 90, 110, "capPink", -6)
    )
    body += shape(
        "M872,420 Q980,396 1100,420 L1086,442 Q980,420 888,442 Z", "url(#china)", INK, 4
    ) + "".join(  # a table for the teapot
        curve(f"M{x},432 L{x + d},520", "#5c2a14", 13) + curve(f"M{x},432 L{x + d},520", "#c9793a", 7)
        for x, d in ((900, -8), (1076, 8))
    )
    body += cup(1052, 414, 66, "cupPink", 3) + cup(1049, 378, 54, "cupBlue", -6)
    body += "".join(
        f'<path d="M{i * 61 % 1136},{520 + i * 17 % 90} q4,-18 -3,-26 M{i * 61 % 1136},{520 + i * 17 % 90}'
        ' q6,-14 12,-18" fill="none" stroke="#8ce06a" stroke-width="3" stroke-linecap="round"/>'
        for i in range(46)
    )
    return body + rose(178, 500, 0.8) + rose(1040, 500, 0.8) + rose(92, 516, 0.7, False)


# ---- Around the reels. A reel is 147 wide, a cell as high

PITCH = 147
LEFT, RIGHT = (4, 2, 24, 20, 16, 10, 1, 11, 7, 21, 13, 3, 5), (
    14,
    18,
    12,
    6,
    23,
    22,
    17,
    9,
    15,
    19,
    8,
    25,
)  # the lines by their numbers' places
COLORS = "#d8fff0", "#14988c", "#053a44"


def hue(line):
    """Lines beside each other differ."""
    angle = line * 0.381966 % 1 * 6
    return "#" + "".join(
        f"{int(255 * (0.25 + 0.75 * min(1, max(0, abs((angle + shift) % 6 - 3) - 1)))):02x}" for shift in (0, 4, 2)
    )


def machine():
    """Its front, of 836 × 501: a hedge in golden edges; at its sides is room for the lines' numbers."""
    holes = "".join(
        f"M{54 + i * PITCH},30 h139 a4,4 0 0 1 4,4 v433 a4,4 0 0 1 -4,4 h-139 a4,4 0 0 1 -4,-4 v-433 a4,4 0 0 1 4,-4 Z "
        for i in range(5)
    )
    outer = "M34,3 H802 Q833,3 833,34 V467 Q833,498 802,498 H34 Q3,498 3,467 V34 Q3,3 34,3 Z "
    leaves = "".join(
        f'<ellipse cx="{x}" cy="{y}" rx="9" ry="5" fill="{("#5cd08a", "#2a9a6a", "#8cf0a8")[i % 3]}"'
        f' transform="rotate({i * 47} {x} {y})"/>'
        for i, (x, y) in enumerate([(x, y + (x // 13 % 3 - 1) * 5) for x in range(22, 820, 13) for y in (16, 485)])
    )
    return (
        gradients(rim=COLORS)
        + f'<path fill-rule="evenodd" d="{outer}{holes}" fill="url(#rim)" stroke="{INK}" stroke-width="6"/>'
        + leaves
        + f'<path d="{outer}{holes}" fill="none" stroke="url(#gold)" stroke-width="4"/>'
    )


def numbers(lines):
    """At a side of the reels, 38 × 433."""
    apart = 433 / len(lines)
    return "".join(
        rounded(3, i * apart + 2.5, 32, apart - 5, 8, hue(1 if line < 4 else line), INK, 2.5)
        + text(19, (i + 0.5) * apart + 7, 20, str(line), "#fff", INK, 5)
        for i, line in enumerate(lines)
    )


def line_picture(line, rows, middle, size):
    """From its number over the middles of its cells; `middle` is that of the picture in a tablet's layout, from the
    top."""
    left, top = middle[0] - size[0] / 2, middle[1] - size[1] / 2
    side, first, height = (LEFT, 176, 433) if line in LEFT else (RIGHT, 180, 431)
    number = first + (side.index(line) + 0.5) * height / len(side)
    if len(set(rows)) == 1:
        points = [(left, middle[1]), (left + size[0], middle[1])]
    else:
        points = [(135 + (reel + 0.5) * PITCH, 172 + (row + 0.5) * PITCH) for reel, row in enumerate(rows)]
        points = (
            [(left, number)] + points + [(left + size[0], points[-1][1])]
            if side is LEFT
            else [(left, points[0][1])] + points + [(left + size[0], number)]
        )
    path = "M" + " L".join(f"{(x - left) / 2:.1f},{(y - top) / 2:.1f}" for x, y in points)
    return "".join(
        f'<path d="{path}" fill="none" stroke="{color}" stroke-width="{width}" stroke-linejoin="round"/>'
        for color, width in ((INK, 6.5), (hue(line), 4.5), ("#ffffff", 1.3))
    )


def cell_frame():
    """Of 159 × 158."""
    return (
        rounded(6, 6, 147, 146, 16, "none", INK, 12)
        + rounded(6, 6, 147, 146, 16, "none", "url(#gold)", 8)
        + "".join(heart(x, y, 17, outline=INK) for x, y in ((12, 13), (147, 13), (12, 147), (147, 147)))
    )


def wave(step):
    """A cat's tail that curls upwards, 90 × 270. The reel's edge runs at a third of its width."""

    def x_at(y):
        return 58 + 14 * (y / 270) ** 0.7 * math.sin(y / 34 + math.tau * step / 4)

    path = "M" + " L".join(f"{x_at(y):.1f},{y}" for y in range(24, 268, 9))
    stripes = "".join(circle(x_at(y), y, 8, "#ffb4f0") for y in range(50, 262, 34))
    sparks = "".join(
        f'<path d="{star(34 + i * 31 % 48, 20 + (i * 61 + step * 40) % 236, 9, 2.5, 4)}" fill="#fff6b0"/>'
        for i in range(7)
    )
    return (
        '<ellipse cx="58" cy="60" rx="32" ry="60" fill="url(#glow)"/>'
        + curve(path, "#ff8cf0", 27, 0.35)
        + curve(path, INK, 21)
        + curve(path, "#a83ad8", 15)
        + stripes
        + sparks
    )


# ---- The teapot and its cards


def teapot(tilt):
    """Of 180 × 188. It tilts round its spout, at (16, 122)."""
    body = (
        f'<path d="M126,70 q44,-16 36,20 q-10,32 -44,28" fill="none" stroke="{INK}" stroke-width="16"/>'
        '<path d="M126,70 q44,-16 36,20 q-10,32 -44,28" fill="none" stroke="url(#gold)" stroke-width="8"/>'
        + shape("M52,118 Q28,112 24,90 Q22,84 6,82 L8,70 Q36,66 42,82 Q46,94 62,92 Z", "url(#pot)", INK, 4)
        + shape("M88,52 Q134,52 136,96 Q134,134 88,136 Q42,134 40,96 Q42,52 88,52 Z", "url(#pot)", INK, 4)
        + shape("M58,58 Q62,36 88,36 Q114,36 118,58 Q88,68 58,58 Z", "url(#lid)", INK, 4)
        + circle(88, 30, 9, "url(#gold)", INK, 3.5)
        + rounded(58, 132, 60, 9, 4, "url(#gold)", INK, 3.5)
        + heart(90, 98, 38, outline="#fff")
        + shine(60, 78, 8, 14, 25)
    )
    return (
        gradients(pot=("#ffffff", "#ffe0f4", "#e89ad0", "#b04a9c"), lid=("#a0fff0", "#1fb0a8", "#0a5a6b"))
        + f'<g transform="translate(10 44) rotate({-tilt} 6 78)">{body}</g>'
    )


def pip(name, x=32, y=32, size=1.0, ink="#2a1a4a"):
    """A card's sign of 64 × 64."""
    body = {
        "hearts": heart(32, 33, 46, outline="#fff"),
        "diamonds": shape("M32,4 L56,32 L32,60 L8,32 Z", "url(#red)", "#fff", 3),
        "spades": shape(
            "M32,4 C40,18 58,24 58,40 C58,54 40,56 35,46 L42,60 H22 L29,46 C24,56 6,54 6,40 C6,24 24,18 32,4 Z",
            ink,
            "#fff",
            3,
        ),
        "clubs": shape(
            "M32,4 A13,13 0 0 1 43,25 A13,13 0 1 1 36,44 L42,60 H22 L28,44 A13,13 0 1 1 21,25 A13,13 0 0 1 32,4 Z",
            ink,
            "#fff",
            3,
        ),
    }[name]
    return f'<g transform="translate({x - 32 * size} {y - 32 * size}) scale({size})">{body}</g>'


def card_edge():
    """Of 64 × 64, as the signs."""
    return rounded(29, 6, 6, 52, 3, "#fff", "#b0a0c8", 1.5)


def flare(size):
    return (
        f'<circle cx="{size / 2}" cy="{size / 2}" r="{size / 2}" fill="url(#glow)"/>'
        f'<path d="{star(size / 2, size / 2, size * 0.46, size * 0.06, 4)}" fill="#fff" opacity="0.9"/>'
    )


def tea_time(part):
    """The bottle of a winning free spins sign, in light that reaches over the cells around it; 195 × 195."""
    beams = "".join(
        f'<path d="M97,97 L{on_circle(97, 97, 95, a, 0)} L{on_circle(97, 97, 95, a + 0.2, 0)} Z" fill="{color}"'
        f' opacity="{0.25 + 0.45 * part:.2f}"/>'
        for i, color in enumerate(("#ffe27a", "#ff9af0") * 8)
        for a in (math.tau * i / 16 + 0.39 * part,)
    )
    return (
        f'<ellipse cx="97" cy="97" rx="97" ry="97" fill="url(#glow)" opacity="{0.4 + 0.5 * part:.2f}"/>'
        + beams
        + at(97, 97, 0.52 + 0.28 * part, GAME.symbols()["Scatter"]())
    )


def title():
    """Of 600 × 124."""
    return (
        "".join(
            text(300, 98, 90, "Wonderland", fill, edge, width, "Lobster Two")
            for fill, edge, width in ((INK, INK, 22), ("url(#gold)", INK, 9))
        )
        + heart(40, 66, 40)
        + heart(560, 66, 40)
    )


# ---- The Queen's croquet ground


def lawn():
    """1136 × 640, with the Queen at the left and the cards at the right."""
    body = (
        gradients(day=("#4ac0ff", "#b8f0ff", "#fff6e0"), mowed=("#a8f05a", "#5cc034"), hedge=("#3aa84a", "#0f5a34"))
        + SHADES
        + '<rect width="1136" height="640" fill="url(#day)"/>'
    )
    for x, y, r in ((180, 120, 34), (220, 108, 44), (266, 122, 32), (900, 110, 30), (940, 98, 40), (984, 112, 28)):
        body += circle(x, y, r, "#fff")
    for x, height, width in (
        (480, 150, 34),
        (524, 196, 40),
        (570, 236, 46),
        (616, 196, 40),
        (660, 150, 34),
    ):  # the castle
        body += (
            rounded(x - width / 2, 290 - height, width, height, 2, "#ffe8f4", "#8a4a7a", 3)
            + shape(
                f"M{x - width * 0.7:.0f},{292 - height} L{x},{232 - height} L{x + width * 0.7:.0f},{292 - height} Z",
                "url(#red)",
                "#5c000c",
                3,
            )
            + heart(x, 326 - height, 18)
        )
    body += '<path d="M0,262 Q284,236 568,250 T1136,258 V360 H0 Z" fill="url(#hedge)"/>' + "".join(
        circle(x, 262 + x * 7 % 9, 19, "#2f9a48") for x in range(0, 1140, 27)
    )
    body += "".join(rose(x, 292 + x % 17, 0.42, x % 3 != 0) for x in range(30, 1136, 74))
    body += '<path d="M0,318 H1136 V640 H0 Z" fill="#5cc034"/>' + "".join(
        f'<path d="M{568 + (i - 8) * 92},318 h92 l{(i - 7) * 100 - (i - 8) * 62:.0f},322 h-{130} Z" fill="#8ce04a"'
        ' opacity="0.55"/>'
        for i in range(0, 17, 2)
    )
    body += "".join(
        f'<path d="M{i * 67 % 1136},{350 + i * 29 % 280} q3,-12 -2,-18 M{i * 67 % 1136},{350 + i * 29 % 280}'
        ' q5,-10 9,-12" fill="none" stroke="#2f8a24" stroke-width="2.5" stroke-linecap="round" opacity="0.7"/>'
        for i in range(60)
    )
    return body


def flamingo():
    """She holds it by its feet, at the origin; the head is 172 below."""
    return (
        curve("M-3,-12 V44 M5,-12 V44", INK, 9)
        + curve("M-3,-12 V44 M5,-12 V44", "#ff9a7a", 4.5)
        + shape("M-22,52 Q-24,30 2,30 Q28,32 26,62 Q22,92 0,94 Q-20,88 -22,52 Z", "url(#plumes)", "#8a1450", 4)
        + curve("M-10,50 Q0,62 14,52 M-9,66 Q0,78 12,68", "#fff", 4, 0.7)
        + curve("M0,88 Q12,112 0,136 Q-6,150 2,160", INK, 20)
        + curve("M0,88 Q12,112 0,136 Q-6,150 2,160", "#ff8cc4", 12)
        + shape(
            "M-14,158 Q-12,144 6,146 Q22,150 22,164 L42,172 Q40,184 24,182 L14,178 Q-12,180 -14,158 Z",
            "url(#plumes)",
            "#8a1450",
            4,
        )
        + shape("M24,165 L42,172 Q40,184 24,182 Z", INK, INK, 2)
        + circle(6, 160, 5, "#fff", INK, 2)
        + circle(7, 161, 2.2, INK)
    )


def queen_strikes(angle):
    """430 × 400: she swings a flamingo."""
    skirt = "".join(
        heart(x, y, size)
        for x, y, size in ((124, 330, 26), (190, 344, 30), (256, 330, 26), (158, 290, 20), (222, 290, 20))
    )
    hand = 262, 214
    return (
        gradients(
            robe=("#ff8a8a", "#e0142c", "#8a0420"),
            silk=("#3a2a5c", "#140a2c"),
            plumes=("#ffe0f0", "#ff8cc4", "#e0408c"),
        )
        + '<ellipse cx="190" cy="386" rx="150" ry="13" fill="#1c5410" opacity="0.45"/>'
        + shape("M152,178 Q92,250 58,366 Q120,392 190,390 Q260,392 322,366 Q288,250 228,178 Z", "url(#robe)", INK, 5)
        + shape(
            "M58,366 Q66,346 72,330 Q130,356 190,356 Q250,356 308,330 L322,366 Q260,392 190,390 Q120,392 58,366 Z",
            "url(#silk)",
            INK,
            4,
        )
        + curve("M190,190 Q186,270 190,352 M150,200 Q112,270 96,338 M230,200 Q268,270 284,338", "#8a0420", 4, 0.7)
        + skirt
        + curve("M142,196 Q84,214 104,256 Q120,268 140,252", INK, 32)
        + curve("M142,196 Q84,214 104,256 Q120,268 140,252", "#e0142c", 23)
        + circle(142, 252, 13, "#ffdcc8", INK, 4)
        + shape("M142,176 Q190,150 238,176 L232,226 Q190,244 148,226 Z", "url(#silk)", INK, 5)
        + heart(190, 205, 26)
        + at(190, 98, 1.3, queen())
        + f'<g transform="translate({hand[0]} {hand[1]}) rotate({-angle})">{flamingo()}</g>'
        + curve(f"M236,194 Q262,190 {hand[0]},{hand[1]}", INK, 31)
        + curve(f"M236,194 Q262,190 {hand[0]},{hand[1]}", "#e0142c", 22)
        + circle(*hand, 14, "#ffdcc8", INK, 4)
    )


def hedgehog(pose):
    """100 × 90: it waits, flies or rolls."""
    spikes = star(50, 46, 42, 31, 22)
    hide = gradients(spikes=("#b87a4a", "#6b3a1c", "#35180a"), snout=("#fff0d8", "#f0c898", "#c28a5a"))
    if pose == "rolling":
        return (
            hide
            + shape(spikes, "url(#spikes)", INK, 4)
            + curve("M30,46 Q34,26 54,28 Q70,34 66,52 Q58,64 46,56 Q42,46 52,44", "#f0c898", 6)
        )
    face = (
        shape("M56,34 Q80,36 96,56 Q92,72 64,74 Q46,62 56,34 Z", "url(#snout)", INK, 4)
        + circle(95, 56, 6, INK)
        + circle(95, 54, 1.8, "#fff")
        + circle(60, 34, 8, "url(#snout)", INK, 3.5)
    )
    look = (
        circle(73, 50, 7, "#fff", INK, 2.5) + circle(75, 50, 3.4, INK) + shape("M74,64 q6,8 12,0 Z", "#8a1c2c", INK, 2)
        if pose == "flying"
        else circle(72, 50, 4.5, INK) + circle(73.5, 48.5, 1.6, "#fff") + curve("M76,64 Q82,67 86,63", INK, 2.5)
    )
    feet = (
        "".join(
            f'<ellipse cx="{x}" cy="83" rx="8" ry="5" fill="#f0c898" stroke="{INK}" stroke-width="3"/>'
            for x in (40, 66)
        )
        if pose == "waiting"
        else ""
    )
    return hide + feet + shape(spikes, "url(#spikes)", INK, 4) + face + look


# ---- The cards: soldiers of 84 × 120 in the middle of 240 × 180


def guard(suit, side, width=1.0, lying=0.0):
    """`side` is the face, the blank front, the edge or the back. A lying one has fallen backwards."""
    color = "#d0142c" if suit == "hearts" else "#2a1a4a"
    sleeve = "url(#red)" if suit == "hearts" else "url(#purpleBall)"
    limbs = (
        curve("M-40,2 Q-60,10 -56,30 M40,2 Q60,10 56,30", INK, 13)
        + curve("M-40,2 Q-60,10 -56,30 M40,2 Q60,10 56,30", color, 7)
        + circle(-56, 32, 8, "#fff", INK, 3)
        + circle(56, 32, 8, "#fff", INK, 3)
        + curve("M-18,56 V72 M18,56 V72", INK, 14)
        + curve("M-18,56 V72 M18,56 V72", color, 8)
        + f'<ellipse cx="-23" cy="76" rx="15" ry="8" fill="{sleeve}" stroke="{INK}" stroke-width="3"/><ellipse cx="23"'
        f' cy="76" rx="15" ry="8" fill="{sleeve}" stroke="{INK}" stroke-width="3"/>'
    )
    front = rounded(-42, -62, 84, 120, 9, "#fffdf6", INK, 4) + rounded(-35, -55, 70, 106, 5, "none", color, 2)
    corners = pip(suit, -27, -46, 0.23) + f'<g transform="rotate(180)">{pip(suit, -27, -42, 0.23)}</g>'
    faces = {
        "face": (
            front
            + corners
            + pip(suit, 0, 28, 0.5)
            + big_eyes(color, (-14, -18), (14, -18), radius=8.5)
            + curve("M-22,-33 Q-14,-38 -6,-33 M6,-33 Q14,-38 22,-33", INK, 3)
            + curve("M-9,1 Q0,7 9,1", INK, 3)
        ),
        "front": front + corners,
        "edge": rounded(-5, -62, 10, 120, 3, "#fffdf6", INK, 4),
        "back": (
            rounded(-42, -62, 84, 120, 9, "#fffdf6", INK, 4)
            + rounded(-35, -55, 70, 106, 5, color, "none", 0)
            + "".join(
                shape(f"M{x},{y - 11} L{x + 8},{y} L{x},{y + 11} L{x - 8},{y} Z", "#ffe27a", "none", 0)
                for x in (-21, 0, 21)
                for y in (-38, -14, 10, 34)
            )
        ),
    }
    body = (limbs if side != "edge" else "") + faces[side]
    return (
        f'<g transform="translate(120 {84 + 62 * lying:.0f}) skewX({-24 * lying:.0f}) scale({width}'
        f' {1 - 0.72 * lying:.2f})">{body}</g>'
    )


TURN = [("face", 1), ("face", 0.86), ("face", 0.48), ("edge", 1), ("back", 0.48), ("back", 0.86), ("back", 1)]


def badge(suit, size, x, y):
    """Shows a value."""
    glow = f'<circle cx="{x}" cy="{y}" r="{58 * size:.1f}" fill="url(#glow)"/>'
    if suit == "hearts":
        return (
            glow
            + heart(x, y - 2 * size, 92 * size, "url(#gold)", INK, 3 * size)
            + heart(x, y - 2 * size, 78 * size, outline="#ffe27a", line=2)
        )

    def clover(r, fill, line):
        places = ((0, -21), (-23, 10), (23, 10))
        return (
            "".join(circle(x + px * size, y + py * size, r * size, fill, INK, line) for px, py in places)
            + "".join(circle(x + px * size, y + py * size, (r - 1) * size, fill) for px, py in places)
            + circle(x, y, 22 * size, fill)
        )

    return (
        gradients(night=("#8a6ae0", "#4a2a9c", "#1c0c4c"))
        + glow
        + shape(f"M{x},{y} L{x + 17 * size},{y + 46 * size} H{x - 17 * size} Z", "url(#gold)", INK, 3 * size)
        + clover(27, "#ffc83a", 3 * size)
        + clover(22, "#3c2288", 0)
    )


# ---- The loading screen: Alice in the rabbit hole. Her parts lie in one plan, upwards and to the right of her waist,
# whose unit is a thousandth of the screen's height


def part_of_alice(left, top, width, height, body):
    """Three quarters of a pixel for each unit."""
    return (
        round(width * 0.75),
        round(height * 0.75),
        lambda: f'<g transform="scale(0.75 -0.75) translate({-left} {-top})">{body}</g>',
    )


def falling_alice():
    colors = (
        gradients(
            hair=("#e8941a", "#ffc83a", "#fff0a0"),
            skin=("#eca888", "#ffd6b8", "#fff0e0"),
            dress=("#1a5cc0", "#4aa8f0", "#b0e4ff"),
            linen=("#d8d0f0", "#ffffff", "#ffffff"),
            shoe=("#120824", "#5a4a7a"),
        )
        + '<linearGradient id="frill"><stop offset="0.5" stop-color="#fff"/><stop offset="1" stop-color="#fff"'
        ' stop-opacity="0"/></linearGradient>'
    )
    ribbons = shape(
        "M90,0 Q30,120 96,210 Q150,300 70,400 L120,430 Q210,310 150,200 Q110,110 140,10 Z", "url(#linen)", INK, 6
    ) + shape(
        "M150,-10 Q150,90 220,150 Q280,220 220,330 L268,350 Q330,210 262,124 Q200,60 200,-14 Z", "url(#linen)", INK, 6
    )
    locks = (
        "M40,250 Q10,330 60,400 Q90,440 76,500 Q130,470 128,420 Q160,480 220,520 Q210,460 196,420 Q270,470 350,480"
        " Q300,430 262,384 Q310,380 350,352 Q270,340 236,300 Q230,230 190,180 Z"
    )
    head = (
        shape(locks, "url(#hair)", "#7a3c04", 6)
        + curve("M96,330 Q100,400 90,450 M150,330 Q180,400 200,470 M196,300 Q250,370 310,440", "#c8780a", 6, 0.7)
        + shape("M100,104 H136 V150 H100 Z", "url(#skin)", "#8a4a2c", 6)
        + '<ellipse cx="110" cy="212" rx="84" ry="82" fill="url(#skin)" stroke="#8a4a2c" stroke-width="6"/>'
        + shape(
            "M26,222 Q24,312 112,308 Q200,306 196,214 Q180,262 120,270 Q64,268 26,222 Z", "url(#hair)", "#7a3c04", 6
        )
        + shape(
            "M24,262 Q60,326 120,322 Q184,318 206,252 L190,246 Q170,300 116,302 Q66,302 40,252 Z",
            "url(#dress)",
            "#0c2c6b",
            5,
        )
        + shape(
            "M150,312 Q150,380 196,372 Q206,340 172,314 Q230,330 236,290 Q210,264 166,300 Z",
            "url(#dress)",
            "#0c2c6b",
            5,
        )
        + circle(164, 308, 11, "#fff", "#0c2c6b", 5)
        + "".join(f'<ellipse cx="{x}" cy="182" rx="15" ry="10" fill="#ff8c8c" opacity="0.6"/>' for x in (48, 170))
        + '<ellipse cx="108" cy="160" rx="13" ry="16" fill="#8a1c2c" stroke="#5c0010" stroke-width="4"/>'
        + curve("M62,258 Q76,268 90,258 M126,258 Q140,268 156,258", "#9a5a14", 6)
        + curve("M108,192 q-6,-6 2,-8", "#c2704a", 4)
    )
    eyes_ = "".join(
        f'<ellipse cx="{x}" cy="216" rx="21" ry="20" fill="#fff" stroke="{INK}" stroke-width="5"/>'
        + circle(x, 213, 12, "#2a8ae0")
        + circle(x, 213, 6, INK)
        + circle(x + 5, 219, 4, "#fff")
        for x in (74, 146)
    )
    body = (
        shape(
            (
                "M66,118 Q112,92 150,118 Q150,60 120,10 Q140,-40 60,-100 Q-40,-150 -150,-112 Q-250,-90 -262,0 Q-270,90"
                " -170,130 Q-90,150 0,70 Q40,70 66,118 Z"
            ),
            "url(#dress)",
            "#0c2c6b",
            6,
        )
        + shape(
            (
                "M74,112 Q108,92 140,112 Q138,66 108,22 Q110,-30 40,-74 Q-60,-110 -130,-78 Q-196,-40 -190,16 Q-180,70"
                " -110,86 Q-50,80 10,40 Q56,50 74,112 Z"
            ),
            "url(#linen)",
            "#7a6aa8",
            5,
        )
        + curve("M8,42 Q60,-2 108,22", "#4aa8f0", 15)
        + curve("M-30,50 Q-90,10 -120,-40 M-10,34 Q-30,-20 -60,-70", "#b8aed8", 5)
        + heart(-112, -8, 40).replace("<path", '<path transform="rotate(180 -112 -8)"', 1)
    )
    hands = (
        curve("M74,110 Q26,170 4,250", INK, 34)
        + curve("M74,110 Q26,170 4,250", "#ffd6b8", 24)
        + curve("M142,110 Q220,150 284,290", INK, 34)
        + curve("M142,110 Q220,150 284,290", "#ffd6b8", 24)
        + circle(2, 262, 19, "url(#skin)", INK, 5)
        + curve("M-8,276 L-14,300 M4,280 V306 M14,276 L24,298", INK, 13)
        + curve("M-8,276 L-14,300 M4,280 V306 M14,276 L24,298", "#ffe0c8", 6)
        + circle(290, 300, 19, "url(#skin)", INK, 5)
        + curve("M284,314 L280,340 M296,316 L302,342 M304,306 L324,322", INK, 13)
        + curve("M284,314 L280,340 M296,316 L302,342 M304,306 L324,322", "#ffe0c8", 6)
        + shape("M48,92 Q20,130 52,156 Q96,160 100,118 Q84,84 48,92 Z", "url(#dress)", "#0c2c6b", 6)
        + shape("M166,82 Q206,104 190,146 Q146,166 120,128 Q124,88 166,82 Z", "url(#dress)", "#0c2c6b", 6)
    )

    def leg(path, foot, turn):
        stripes = (
            curve(path, "#c83a8c", 26)
            .replace("/>", ' stroke-dasharray="1 34"/>')
            .replace('stroke-linecap="round"', 'stroke-linecap="butt"')
            .replace("1 34", "15 17")
        )
        return (
            curve(path, INK, 42)
            + curve(path, "#ffffff", 31)
            + stripes
            + f'<g transform="translate({foot[0]} {foot[1]}) rotate({turn})">'
            + shape("M-24,14 Q-30,-30 10,-34 Q62,-36 64,-12 Q60,6 24,8 L22,18 Z", "url(#shoe)", INK, 5)
            + curve("M-18,2 H20", "#fff", 6)
            + "</g>"
        )

    legs = (
        leg("M-104,40 Q-190,70 -250,20 Q-300,-20 -330,-70", (-338, -86), 205)
        + leg("M-104,0 Q-170,-10 -200,-80 Q-216,-130 -226,-170", (-230, -184), 230)
        + "".join(circle(x, y, 17, "#fff", "#7a6aa8", 5) for x, y in ((-112, 54), (-120, 32), (-120, 8), (-112, -14)))
        + shape("M-70,72 Q-96,76 -116,56 V-14 Q-96,-34 -70,-28 Z", "url(#frill)", "none", 0)
    )
    return {
        "head": part_of_alice(-25, 535, 400, 425, colors + head),
        "ribbons": part_of_alice(0, 480, 300, 530, colors + ribbons),
        "eyes": part_of_alice(45, 238.5, 130, 45, colors + eyes_),
        "body": part_of_alice(-299, 260, 460, 400, colors + body),
        "hands": part_of_alice(-27, 404, 360, 340, colors + hands),
        "legs": part_of_alice(-428, 75, 360, 320, colors + legs),
    }


def burrow():
    """The wall of the hole, of 480 × 480; one piece follows the other upwards."""

    def shelf(x, y, things):
        return things + rounded(x, y, 104, 9, 2, "#c9793a", "#2e1202", 3)

    def books(x, y):
        return "".join(
            rounded(x + 6 + i * 13, y - h, 11, h, 1.5, color, "#1a0824", 2)
            for i, (h, color) in enumerate(
                (
                    (44, "#c2347c"),
                    (36, "#2a9ce0"),
                    (48, "#f5a02a"),
                    (40, "#5cc034"),
                    (46, "#9b34e0"),
                    (34, "#e0243c"),
                    (42, "#1fb0a8"),
                )
            )
        )

    def jars(x, y):
        return "".join(
            rounded(x + 8 + i * 32, y - 32, 24, 32, 6, color, "#1a0824", 2.5)
            + rounded(x + 10 + i * 32, y - 38, 20, 8, 2, "#c98a4a", "#1a0824", 2)
            for i, color in enumerate(("#ffb0e0", "#ffd84a", "#8cf0c0"))
        )

    def frame(x, y, inside):
        return (
            rounded(x, y, 70, 84, 4, "url(#gold)", "#2e1202", 3)
            + rounded(x + 9, y + 9, 52, 66, 2, "#2a1a5c", "#5d2a04", 2)
            + inside
        )

    earth = (
        '<linearGradient id="earth" x1="0" x2="1" y1="0" y2="0"><stop offset="0" stop-color="#24083c"/>'
        '<stop offset="0.5" stop-color="#8a4ab0"/><stop offset="1" stop-color="#24083c"/></linearGradient>'
        '<rect width="480" height="480" fill="url(#earth)"/>'
    )
    waves = "".join(
        curve(
            "M" + " L".join(f"{x},{y + 16 * math.sin(x / 480 * math.tau + phase):.0f}" for x in range(0, 481, 20)),
            "#3a1060",
            9,
            0.4,
        )
        for y, phase in ((40, 0), (120, 1), (200, 2), (280, 3), (360, 4), (440, 5))
    )
    return (
        earth
        + waves
        + shelf(40, 120, books(40, 120))
        + shelf(336, 200, jars(336, 200))
        + shelf(48, 362, jars(48, 362))
        + shelf(330, 436, books(330, 436))
        + frame(352, 40, pip("spades", 387, 82, 0.6))
        + frame(64, 196, pip("hearts", 99, 238, 0.6))
    )


def clock():
    ticks = "".join(
        f'<path d="M65,25 V32" stroke="{INK}" stroke-width="3.5" transform="rotate({i * 30} 65 70)"/>'
        for i in range(12)
    )
    return symbol(
        circle(65, 14, 9, "none", "#5d2a04", 9)
        + circle(65, 14, 9, "none", "#ffd84a", 4)
        + circle(65, 70, 55, "url(#gold)", "#5d2a04", 4)
        + circle(65, 70, 45, "#fffdf2", "#5d2a04", 3)
        + ticks
        + curve("M65,70 V40 M65,70 L84,80", INK, 6)
        + circle(65, 70, 5, "url(#red)", INK, 2)
    )


def key():
    return symbol(
        '<g transform="rotate(35 65 65)">'
        + heart(65, 34, 54, "url(#gold)", "#5d2a04", 4)
        + heart(65, 33, 22, "#5a2a8c", "#5d2a04", 3)
        + shape("M58,58 H72 V122 H58 Z M72,96 H92 V106 H72 Z M72,112 H88 V122 H72 Z", "url(#gold)", "#5d2a04", 4)
        + "</g>"
    )


def ace():
    return symbol(
        '<g transform="rotate(-12 65 65)">'
        + rounded(24, 8, 82, 114, 9, "#fffdf6", INK, 4)
        + pip("spades", 65, 65, 0.8)
        + text(39, 34, 22, "A", "#2a1a4a", "#fff", 0.1)
        + "</g>"
    )


def biscuit():
    return symbol(
        circle(65, 65, 55, "url(#gold)", "#6b3a04", 5)
        + "".join(circle(x, y, 6, "#fff0c0", "#a86a1a", 2) for x, y in around(65, 65, 49, 14))
        + text(65, 62, 30, "EAT", "#8a1c4c", "#fff", 5)
        + text(65, 91, 30, "ME", "#8a1c4c", "#fff", 5)
    )


def mask():
    """The burrow's mouth, of 765 × 510; it is black where the screen may be wider."""
    roots = "".join(
        curve(path, "#1a0a14", 15) + curve(path, "#7a4a2c", 8)
        for path in (
            "M190,-5 Q220,60 176,110 Q150,150 166,190",
            "M560,-5 Q540,50 584,96 Q610,130 600,170",
            "M170,515 Q200,450 168,400",
            "M590,515 Q560,460 600,410",
        )
    )
    return (
        '<radialGradient id="soil" cx="0.5" cy="0.5" r="0.5"><stop offset="0.55" stop-color="#6b3a5c"/>'
        '<stop offset="0.8" stop-color="#2a1030"/><stop offset="1" stop-color="#000"/></radialGradient>'
        '<path fill-rule="evenodd" d="M-2,-2 H767 V512 H-2 Z M382,16 Q620,20 618,255 Q616,494 382,496 Q148,494 146,255'
        ' Q144,20 382,16 Z" fill="url(#soil)"/><path d="M382,16 Q620,20 618,255 Q616,494 382,496 Q148,494 146,255'
        ' Q144,20 382,16 Z" fill="none" stroke="#1a0a14" stroke-width="12" opacity="0.6"/>'
        + roots
        + "".join(
            at(x, y, size, scaled(2.03, rose(32, 32, 1, painted)))
            for x, y, size, painted in (
                (170, 92, 0.36, True),
                (594, 74, 0.36, False),
                (160, 420, 0.4, False),
                (606, 430, 0.4, True),
            )
        )
        + rounded(302, 382, 162, 74, 16, "#3a1a5c", INK, 6)
        + rounded(302, 382, 162, 74, 16, "none", "url(#gold)", 4)
    )


def hole():
    """All frames of the loading screen."""
    alice_ = {f"alice_{name}": part for name, part in falling_alice().items()}
    things = {
        f"item{i}": (130, 130, draw)
        for i, draw in enumerate((clock, key, ace, bottle, biscuit, lambda: SHADES + cup(58, 106, 84, "cupPink", -8)))
    }
    return {
        f"alice_in_wonderland_preload_{name}.png": picture
        for name, picture in (alice_ | things | {"background": (480, 480, burrow), "mask": (765, 510, mask)}).items()
    }


# ---- The game

LINES = (  # their middles, from the top of a tablet's layout, and their sizes, as the game's scene has them
    ((494, 393), (732, 14)),
    ((494, 230), (732, 14)),
    ((494, 562), (732, 14)),
    ((494, 365), (732, 360)),
    ((494, 419), (732, 360)),
    ((511, 318), (732, 163)),
    ((494, 466), (732, 162)),
    ((511, 402), (732, 330)),
    ((511, 419), (732, 255)),
    ((494, 391), (732, 310)),
    ((494, 391), (732, 310)),
    ((511, 318), (732, 163)),
    ((494, 466), (732, 162)),
    ((511, 296), (732, 211)),
    ((511, 464), (732, 165)),
    ((494, 318), (738, 164)),
    ((511, 468), (732, 164)),
    ((511, 384), (732, 320)),
    ((511, 393), (732, 308)),
    ((494, 392), (732, 310)),
    ((494, 391), (732, 311)),
    ((511, 395), (732, 311)),
    ((511, 390), (732, 309)),
    ((494, 364), (732, 359)),
    ((511, 417), (732, 364)),
)


def line_pictures():
    """The second and the third line show the first one's."""
    found = {}
    for number, (rows, (middle, size)) in enumerate(zip(server_lines("wonderland"), LINES), 1):
        if number not in (2, 3):
            found[f"wonderland/lines/{number:02}.png"] = (
                size[0] // 2,
                size[1] // 2,
                lambda number=number, rows=rows, middle=middle, size=size: line_picture(number, rows, middle, size),
            )
    return found


def card_films(suit, card, standing, fallen):
    """A card that is hit turns round and round until it stands, and falls later; badges tell what it held."""
    drawings = [
        (240, 180, lambda side=side, width=width: guard(suit, side, width)) for side, width in TURN + [("front", 1)]
    ]
    drawings += [(240, 180, lambda part=part: guard(suit, "front", 1, part)) for part in (0.25, 0.5, 0.75, 1)]
    turns = [(0, 1, 2, 3, 4, 5, 6, 5, 4, 3, 2, 1)[frame % 12] for frame in range(52)]
    grown = 0.3, 0.6, 0.9, 1.1, 1
    return (
        spread(card, 0, turns + [7, 8, 8, 9, 9, 10, 11], drawings, True)
        | spread(
            standing,
            0,
            [min(4, frame // 2) for frame in range(20)],
            [(240, 180, lambda size=size: badge(suit, size, 115, 76)) for size in grown],
            True,
        )
        | spread(
            fallen,
            0,
            [min(4, frame // 3) for frame in range(17)],
            [
                (150, 150, lambda size=size, step=step: badge(suit, 0.78 * size, 77, 75 - 6 * step))
                for step, size in enumerate(grown)
            ],
            True,
        )
    )


def croquet():
    """The Queen raises her flamingo, hits the hedgehog after a second, and lets it sink."""
    angles = 0, -30, -60, -85, 30, 62
    swing = [
        (0, 6),
        (1, 5),
        (2, 5),
        (3, 19),
        (2, 2),
        (1, 2),
        (0, 2),
        (4, 2),
        (5, 18),
        (4, 6),
        (0, 15),
    ]  # how long she holds each
    steps = [step for step, count in swing for _ in range(count)]
    return (
        spread(
            "queen/Queen__000%02d.png",
            0,
            steps,
            [(360, 335, lambda angle=angle: scaled(0.8372, queen_strikes(angle))) for angle in angles],
            True,
        )
        | card_films(
            "clubs",
            "card_club/club_all_000%02d.png",
            "club_start/club_start_000%02d.png",
            "club_unselected_card/Club_000%02d.png",
        )
        | card_films(
            "hearts",
            "card_heart/Heart_all_000%02d.png",
            "heart_start/heart_start_000%02d.png",
            "heart_unselected_card/Heart_000%02d.png",
        )
        | {
            name: (100, 90, lambda pose=pose: hedgehog(pose))
            for name, pose in (
                ("hangehog.png", "waiting"),
                ("hangehog_flying.png", "flying"),
                ("hangehog_rolling.png", "rolling"),
            )
        }
        | {f"bonus_suit_{name}.png": (64, 64, lambda name=name: pip(name, ink=VIVID)) for name in SUITS}
        | {"bonus_suit_edge.png": (64, 64, card_edge), "flare.png": (64, 64, lambda: flare(64))}
    )


SUITS = "hearts", "spades", "clubs", "diamonds"
VIVID = "#6a3af0"  # of the black ones when they fly
GAME = ClassicGame(
    "Wonderland",
    "Wonderland",
    COLORS,
    [alice, hatter, caterpillar, rabbit, twins],
    zone="wonderland",
    icon_size=(149, 149),
    cell=(147, 147),
    letters=5,
    films={
        "Icon6": ("iconAnimations/TT/TT_%04d.png", 1, 46),
        "Icon7": ("iconAnimations/Rabbit/Rabbit_%04d.png", 1, 74),
        "Icon8": ("iconAnimations/Caterpillar/Caterpillar_%04d.png", 1, 96),
        "Icon9": ("iconAnimations/Hatter/Hatter_%04d.png", 1, 58),
        "Icon10": ("iconAnimations/Alice/Alice_%04d.png", 1, 89),
        "WildCard": ("iconAnimations/WildCard/WildCard_%04d.png", 1, 126),
        "Bonus": ("iconAnimations/Bonus/Bonus_%04d.png", 1, 55),
    },
    wild=cat,
    scatter=bottle,
    bonus=queen,
    scene=garden,
    backgrounds={"lawn": lawn},
    more_sheets={"bonus": croquet()},
    loading=hole(),
    heightened=("_bonus",),
    pictures=line_pictures()
    | repeated("wonderland/goingCrazyWave/%d.png", 1, 8, [(90, 270, lambda step=step: wave(step)) for step in range(4)])
    | {f"wonderland/teapot/Teapot_{i + 1:04}.png": (180, 188, lambda i=i: teapot(5.5 * i)) for i in range(7)}
    | there_and_back(
        "wonderland/iconAnimations/Scatter/Scatter_%04d.png",
        1,
        44,
        [(195, 195, lambda part=part: tea_time(part / 4)) for part in range(5)],
    )
    | {f"wonderland/suits/suit_{name}.png": (96, 96, lambda name=name: pip(name, 48, 48, 1.5, VIVID)) for name in SUITS}
    | {
        "wonderland/suits/suit_edge.png": (96, 96, lambda: scaled(1.5, card_edge())),
        "wonderland/flare.png": (72, 72, lambda: flare(72)),
        "wonderland/miniflare.png": (32, 32, lambda: flare(32)),
        "wonderland/machine.png": (836, 501, machine),
        "wonderland/title.png": (600, 124, title),
        "wonderland/frame.png": (159, 158, cell_frame),
        "wonderland/numbers/left.png": (38, 433, lambda: numbers(LEFT)),
        "wonderland/numbers/right.png": (38, 433, lambda: numbers(RIGHT)),
        "wonderland/rose_red.png": (64, 64, lambda: rose(32, 32, 1)),
        "wonderland/rose_white.png": (64, 64, lambda: rose(32, 32, 1, False)),
        "wonderland/icons/WonderlandScatter.png": "wonderland/WonderlandScatter.png",
        "wonderland/icons/WonderlandBonus.png": "wonderland/WonderlandBonus.png",
    },
    sounds={
        f"wonderland_{name}.wav": file
        for file, names in {
            "button_click.wav": "increase decrease payTable",
            "slots_reel_stop.wav": "reelStop",
            "slots_scatter.wav": "wildCardAppeared bonusAppeared scatterAnimation",
            "slots_win.wav": "win",
            "Gift_Free_Rounds.wav": "bonusAnimation",
            "Gift_Level_Up.wav": "scatterSummary",
        }.items()
        for name in names.split()
    }
    | {
        f"wonderlandBonusGame_{name}.wav": file
        for name, file in {
            "shot": "SB_slot_bounce.wav",
            "selectedCardSpin": "cards_scratched.wav",
            "selectedCardPrize": "SB_collect.wav",
            "gameOver": "DB_stop_daily_bonus.wav",
            "selectedCardFall": "slots_reel_stop.wav",
            "nonSelectedCardPrize": "slots_reel_stop.wav",
            "hedgehogIsRollingTowardQueen": "SB_startspin.wav",
        }.items()
    },
    place=((109, 116, 735, 441), (135, 155, 735, 441)),
    symbol_size=(149, 149),
    animations={
        "Scatter": film("wonderland/iconAnimations/Scatter/Scatter_%04d.png", speed=25, repeats=False, width=390)
    },
    plays={"all": {"speed": 25, "repeats": False, "width": 149}},
    high_rules=[],
    look={
        "Bonus": {"Seconds": 2.5},
        "Scatter": {"Seconds": 2},
        "Anticipation": {"StoppingGap": 2},
        "Lines": {"Seconds": 2.5, "SecondsTogether": 1.2, "Fade": 0.05},
        "WinPopups": {"Mega": 3, "Fade": 0},
        "MusicOfNormalRounds": ["wonderland_backgroundMusicRoundNormal.mp3"],
        "MusicOfFreeRounds": "wonderland_backgroundMusicRoundFree.mp3",
    },
    audio=heard(
        "wonderland_%s.wav",
        {
            "increase lines": "increase",
            "decrease lines": "decrease",
            "open pay table": "payTable",
            "stop round animation": "stopRoundAnimation",
            "stop reel": "reelStop_%d",
            "wild card appeared": "wildCardAppeared",
            "bonus icon appeared": "bonusAppeared",
            "regular win": "win",
            "all lines animation": "",
            "bonus win": "bonusAnimation",
            "scatter win": "scatterAnimation",
            "scatter summary pop-up": "scatterSummary",
        },
    ),
    room={"phone": (1124, 710)},
    settings={
        "General": {"BaseConfigurationFileName": "slots_base_configuration.plist"},
        "Preload": {"ScaleFactor": 1.15},
        "Game": {
            "InterfaceFileName": "wonderland_{device.type}.ccbi",
            "Line drawer": Replaced({"amount of lines": 25}),
            "Line coordinates": [
                [(reel, 2 - row) for reel, row in enumerate(line)] for line in server_lines("wonderland")
            ],
        },
        "Bonus": {
            "InterfaceFileName": "wonderland_bonus_{device.aspectRatio}.ccbi",
            "AtlasDescriptorTags": ["general", "wonderland_bonus"],
        },
    },
    texts={
        "poofies_bonus_game_over_line_breake_title": "The\nend",
        "wonderland_bonus_win_value": "You win",
        "wonderland_bonus_title": "The Queen’s croquet",
        "wonderland_bonus_rules": (
            "Pick a card in each row. All that they multiply is added up, until one of them has nothing."
        ),
    },
    rules=(
        ("WildCard", "The cat's grin stands for every symbol but the bottle and the Queen."),
        ("Scatter", "Three bottles anywhere bring eight free spins."),
        (
            "Bonus",
            (
                "Three Queens anywhere lead to her croquet ground: pick a card in each row, and all that they multiply"
                " is added up."
            ),
        ),
    ),
)
