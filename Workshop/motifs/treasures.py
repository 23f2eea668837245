"""Jewels, gifts, potions and other things to win, to wear or to conjure with, each in a box of 130 × 130."""
import math

from draw import at, ball, coin, rounded, shape, star, symbol, text
from motifs import both, circle, curve, ellipse, on_circle, shine
from sheets import alone, gradients

INK = "#24101c"
BOW = "#f0283c", "#ff9a1c", "#ffe02c", "#3cc83c", "#2c9cf0", "#9c4ce8"


def turned(degrees, body):
    return f'<g transform="rotate({degrees} 65 65)">{body}</g>'


def sparkle(*places):
    return "".join(f'<path d="{star(x, y, r, r / 4.5, 4)}" fill="#fff"/>' for x, y, r in places)


# ---- Gems

GEMS = {
    "ruby": ("#ffc0c8", "#f01c44", "#7c0020", "#4a0012"),
    "emerald": ("#ccffd8", "#1cc05c", "#04603c", "#02341e"),
    "sapphire": ("#c8e8ff", "#2470f0", "#0a2494", "#04124c"),
    "amethyst": ("#f0d0ff", "#a63cec", "#4c0a94", "#28044c"),
    "topaz": ("#fffbc0", "#ffb81c", "#b85a04", "#5c2a02"),
    "aquamarine": ("#e8ffff", "#34d0e0", "#0a7494", "#043c50"),
    "rose quartz": ("#fff0f8", "#ff7ac0", "#b01c74", "#5c0a3a"),
    "onyx": ("#b8b4d0", "#3a3454", "#100c20", "#040308"),
}


def gem(kind, corners, table=0.56):
    """Cut from its outline: facets in lights and shades around a table."""
    light, middle, dark, edge = GEMS[kind]
    x0, y0 = sum(x for x, _ in corners) / len(corners), sum(y for _, y in corners) / len(corners)
    inner = [(x0 + (x - x0) * table, y0 + (y - y0) * table - 3) for x, y in corners]

    def path(points):
        return "M" + " L".join(f"{x:.1f},{y:.1f}" for x, y in points) + " Z"

    facets = ""
    for i, corner in enumerate(corners):
        after = (i + 1) % len(corners)
        towards = math.atan2((corner[1] + corners[after][1]) / 2 - y0, (corner[0] + corners[after][0]) / 2 - x0)
        lit = math.cos(towards + 2.2)  # the light comes from above at the left
        facets += (
            f'<path d="{path((corner, corners[after], inner[after], inner[i]))}" fill="{"#fff" if lit > 0 else edge}"'
            f' opacity="{abs(lit) * (0.62 if lit > 0 else 0.5):.2f}"/>'
        )
    below = (inner[1][0] + inner[-1][0]) / 2, (inner[1][1] + inner[-1][1]) / 2
    lines = "".join(f"M{a[0]:.1f},{a[1]:.1f} L{b[0]:.1f},{b[1]:.1f} " for a, b in zip(corners, inner))
    return alone(
        gradients(stone=(light, middle, dark), table=(light, middle))
        + symbol(
            shape(path(corners), "url(#stone)", edge, 5)
            + facets
            + shape(path(inner), "url(#table)", "#fff", 1.6)
            + curve(lines, "#fff", 1.6, 0.55)
            + f'<path d="{path(inner)}" fill="#fff" opacity="0.18"/>'
            + f'<path d="{path((inner[-1], inner[0], inner[1], below))}" fill="#fff" opacity="0.5"/>'
            + shape(path(corners), "none", edge, 4)
            + sparkle((corners[0][0] + 8, corners[0][1] + 8, 11), (104, 96, 7))
        )
    )


def round_cut(count, radius=58, start=0.5):
    return [
        (
            65 + radius * math.cos(math.tau * (i + start) / count - math.pi / 2),
            65 + radius * math.sin(math.tau * (i + start) / count - math.pi / 2),
        )
        for i in range(count)
    ]


def ruby():
    return gem("ruby", round_cut(8))


def emerald():
    return gem("emerald", [(36, 6), (94, 6), (116, 28), (116, 102), (94, 124), (36, 124), (14, 102), (14, 28)])


def sapphire():
    return gem("sapphire", round_cut(6, 61, 0))


def amethyst():
    return gem("amethyst", [(65, 4), (92, 42), (112, 78), (100, 110), (65, 125), (30, 110), (18, 78), (38, 42)])


def topaz():
    return gem("topaz", round_cut(5, 62, 0), 0.5)


def aquamarine():
    return gem("aquamarine", [(65, 3), (104, 34), (112, 65), (104, 96), (65, 127), (26, 96), (18, 65), (26, 34)])


def onyx():
    return gem("onyx", [(20, 20), (110, 20), (124, 65), (110, 110), (20, 110), (6, 65)])


def ring():
    return symbol(
        ellipse(65, 88, 36, 34, "none", "#5d2a04", 19)
        + ellipse(65, 88, 36, 34, "none", "url(#gold)", 12)
        + curve("M33,80 Q38,62 54,56", "#fff", 3.4, 0.8)
        + shape("M44,42 L52,58 H78 L86,42 Z", "url(#gold)", "#5d2a04", 3.4)
        + shape("M42,6 H88 L106,26 L65,56 L24,26 Z", "url(#blue)", "#0b3f9c", 4)
        + '<path d="M42,6 L52,26 L65,6 L78,26 L88,6 M24,26 H106 M52,26 L65,56 L78,26" fill="none" stroke="#fff"'
        ' stroke-width="2.6" opacity="0.8" stroke-linejoin="round"/>'
        + '<path d="M42,6 L24,26 H52 Z M65,6 L52,26 H78 Z" fill="#fff" opacity="0.45"/>'
        + sparkle((102, 10, 12), (24, 50, 8))
    )


def rings():
    """Of a couple."""

    def band(x, y):
        return (
            circle(x, y, 32, "none", "#5d2a04", 17)
            + circle(x, y, 32, "none", "url(#gold)", 10.5)
            + curve(f"M{x - 30},{y - 10} Q{x - 24},{y - 28} {x - 6},{y - 31}", "#fff", 3, 0.85)
        )

    return symbol(
        band(46, 78)
        + band(84, 78)
        + '<clipPath id="over"><path d="M40,40 H70 V78 H40 Z"/></clipPath><g clip-path="url(#over)">'
        + band(46, 78)
        + "</g>"
        + shape("M32,16 H60 L70,28 L46,48 L22,28 Z", "url(#blue)", "#0b3f9c", 3.4)
        + curve("M22,28 H70 M38,28 L46,48 L54,28", "#fff", 2, 0.8)
        + sparkle((66, 12, 10), (110, 34, 9))
    )


def necklace():
    beads = [(65 + 48 * math.cos(a), 34 + 56 * math.sin(a)) for a in (math.radians(d) for d in range(-24, 205, 19))]
    return symbol(
        "".join(circle(x, y, 8.6, "url(#bead)", "#6a5a8c", 3) + circle(x - 2.6, y - 2.6, 2.2, "#fff") for x, y in beads)
        + shape("M65,82 Q88,100 86,112 Q80,127 65,127 Q50,127 44,112 Q42,100 65,82 Z", "url(#gold)", "#5d2a04", 3.6)
        + shape("M65,92 L78,108 L65,121 L52,108 Z", "url(#red)", "#5c000c", 3)
        + sparkle((90, 84, 9))
    ) + gradients(bead=("#ffffff", "#f4ecff", "#b8a8d8"))


# ---- Riches


def chest():
    """Closed."""
    return gradients(wood=("#e09a54", "#a0561c", "#582a0a")) + symbol(
        shape("M8,60 Q8,16 42,14 H88 Q122,16 122,60 Z", "url(#wood)", "#2e1202", 4)
        + curve("M12,46 Q24,38 65,38 Q106,38 118,46", "#2e1202", 3, 0.45)
        + rounded(8, 60, 114, 60, 6, "url(#wood)", "#2e1202", 4)
        + curve("M14,82 H116 M14,102 H116", "#2e1202", 3, 0.45)
        + "".join(
            shape(
                f"M{x},15 h15 Q{x + 17},40 {x + 15},60 V122 h-15 V60 Q{x + (2 if x < 60 else 6)},36 {x},15 Z",
                "url(#gold)",
                "#5d2a04",
                3,
            )
            + circle(x + 7.5, 72, 2.6, "#8a4a04")
            + circle(x + 7.5, 110, 2.6, "#8a4a04")
            for x in (24, 91)
        )
        + rounded(6, 54, 118, 12, 4, "url(#gold)", "#5d2a04", 3)
        + rounded(48, 50, 34, 38, 7, "url(#gold)", "#5d2a04", 3.6)
        + circle(65, 65, 6.5, "#2e1202")
        + shape("M62,66 H68 L71,80 H59 Z", "#2e1202", "none", 0)
        + curve("M18,34 Q20,22 36,20", "#fff", 4, 0.4)
    )


def coins():
    pile = ""
    for x, y, count in ((33, 112, 4), (97, 112, 5), (65, 118, 7)):
        for i in range(count):
            pile += ellipse(x, y - i * 11, 28, 10, "#8a4a04", "#4a2002", 3.4) + ellipse(
                x, y - i * 11 - 4, 28, 10, "url(#gold)", "#5d2a04", 3
            )
        top = y - count * 11 + 7
        pile += ellipse(x, top, 19, 6, "url(#darkGold)", "#fff0a8", 1.6) + ellipse(
            x - 8, top - 3, 7, 2, "#fff", opacity=0.7
        )
    return symbol(
        pile
        + f'<g transform="translate(20 14) rotate(-14 20 20) scale(0.66)">{coin()}</g>'
        + sparkle((104, 34, 12), (52, 22, 8))
    )


def money_bag(sign="$"):
    return gradients(sack=("#f8d8a0", "#c8924c", "#7c4c1c")) + symbol(
        shape("M44,36 Q34,16 44,6 Q54,14 65,6 Q76,14 88,6 Q96,18 86,36 Z", "url(#sack)", "#3c1c04", 4)
        + shape("M42,38 H88 Q124,66 118,100 Q112,126 65,126 Q18,126 12,100 Q6,66 42,38 Z", "url(#sack)", "#3c1c04", 4)
        + curve("M24,72 Q32,54 46,48", "#fff", 6, 0.45)
        + rounded(38, 31, 54, 12, 6, "url(#red)", "#5c000c", 3.4)
        + circle(65, 86, 26, "url(#gold)", "#5d2a04", 3.4)
        + text(65, 100, 40, sign, "#7c4303", "#fff0a8", 1.2)
        + curve("M100,58 Q108,72 108,88", "#3c1c04", 3, 0.3)
    )


def gold_bars():
    def bar(x, y):
        return (
            shape(f"M{x},{y + 30} L{x + 10},{y + 6} H{x + 52} L{x + 62},{y + 30} Z", "url(#gold)", "#5d2a04", 3.6)
            + shape(f"M{x + 10},{y + 6} L{x + 16},{y - 3} H{x + 46} L{x + 52},{y + 6} Z", "#fff6c0", "#5d2a04", 3)
            + curve(f"M{x + 16},{y + 12} L{x + 11},{y + 24}", "#fff", 4, 0.8)
        )

    return symbol(bar(2, 90) + bar(66, 90) + bar(34, 58) + sparkle((100, 46, 13), (30, 50, 9), (66, 30, 10)))


def trophy():
    return symbol(
        curve("M34,26 Q4,22 10,46 Q16,66 42,66 M96,26 Q126,22 120,46 Q114,66 88,66", "#5d2a04", 13)
        + curve("M34,26 Q4,22 10,46 Q16,66 42,66 M96,26 Q126,22 120,46 Q114,66 88,66", "#ffcf3a", 6.4)
        + shape("M30,10 H100 Q102,62 78,78 Q72,82 72,92 H58 Q58,82 52,78 Q28,62 30,10 Z", "url(#gold)", "#5d2a04", 4)
        + shape("M46,92 H84 L90,106 H40 Z", "url(#gold)", "#5d2a04", 3.6)
        + rounded(30, 104, 70, 20, 4, "url(#red)", "#5c000c", 4)
        + ellipse(65, 11, 35, 6.5, "url(#darkGold)", "#5d2a04", 3.4)
        + curve("M40,24 Q41,48 50,62", "#fff", 6, 0.7)
        + shape(star(68, 42, 17, 7.6), "#fff6c0", "#a86408", 2.4)
    )


def gift(paper=("#ff9ad0", "#e8308c", "#8c0c54"), ribbon=("#fffbc0", "#ffc81c", "#c07404")):
    return alone(
        gradients(paper=paper, ribbon=ribbon)
        + symbol(
            rounded(16, 58, 98, 66, 5, "url(#paper)", "#3c0424", 4)
            + rounded(54, 58, 22, 66, 1, "url(#ribbon)", "#5d2a04", 3)
            + rounded(8, 38, 114, 26, 6, "url(#paper)", "#3c0424", 4)
            + rounded(52, 38, 26, 26, 1, "url(#ribbon)", "#5d2a04", 3)
            + shape(
                "M65,40 Q20,44 22,18 Q34,-4 65,40 Z M65,40 Q110,44 108,18 Q96,-4 65,40 Z",
                "url(#ribbon)",
                "#5d2a04",
                3.8,
            )
            + curve("M34,22 Q40,22 54,36 M96,22 Q90,22 76,36", "#8a4a04", 3, 0.6)
            + rounded(55, 28, 20, 17, 6, "url(#ribbon)", "#5d2a04", 3.4)
            + curve("M16,46 H44 M24,74 V108", "#fff", 4, 0.4)
        )
    )


def heart(fill=("#ffb0b8", "#f0183c", "#84001c"), edge="#4a0010"):
    return alone(
        gradients(love=fill)
        + symbol(
            shape(
                "M65,122 Q4,82 6,42 Q10,8 40,10 Q58,12 65,32 Q72,12 90,10 Q120,8 124,42 Q126,82 65,122 Z",
                "url(#love)",
                edge,
                5,
            )
            + curve("M20,48 Q20,26 38,24", "#fff", 9, 0.8)
            + circle(22, 64, 4.6, "#fff", opacity=0.8)
        )
    )


def key():
    return symbol(
        turned(
            40,
            circle(65, 30, 24, "none", "#5d2a04", 20)
            + circle(65, 30, 24, "none", "url(#gold)", 12)
            + shape("M57,52 H73 V126 H57 Z M73,96 H94 V108 H84 V122 H73 Z", "url(#gold)", "#5d2a04", 4)
            + rounded(52, 50, 26, 10, 4, "url(#gold)", "#5d2a04", 3.4)
            + curve("M46,26 Q48,14 60,11 M61,64 V118", "#fff", 3.4, 0.75),
        )
    )


# ---- Bottles and what is in them


def potion(liquid=("#ffb8f4", "#d83ae8", "#6a0c9c"), edge="#28044c", bubbles="#fff"):
    return alone(
        gradients(liquid=liquid, cork=("#ffdca0", "#c98a4a", "#7a4a1c"))
        + symbol(
            shape("M52,4 H78 V24 H52 Z", "url(#cork)", "#4a2406", 4)
            + shape(
                "M47,20 H83 V46 Q116,60 114,92 Q110,126 65,126 Q20,126 16,92 Q14,60 47,46 Z", "#e4f4ff", edge, 4.4
            ).replace('fill="#e4f4ff"', 'fill="#e4f4ff" fill-opacity="0.75"')
            + shape("M22,80 Q44,70 65,79 Q86,88 108,80 Q112,120 65,120.5 Q18,120 22,80 Z", "url(#liquid)", "none", 0)
            + curve("M22,80 Q44,70 65,79 Q86,88 108,80", "#fff", 3, 0.75)
            + "".join(
                circle(x, y, r, bubbles, opacity=0.75)
                for x, y, r in ((42, 100, 5), (60, 92, 3.4), (84, 104, 6), (70, 111, 3.4), (94, 92, 3))
            )
            + curve("M30,74 Q36,62 50,56", "#fff", 6, 0.9)
            + rounded(44, 18, 42, 11, 5, "url(#gold)", "#5d2a04", 3.2)
        )
    )


def green_potion():
    return potion(("#f0ffa8", "#6ad42c", "#1c741c"), "#0c340c")


def blue_potion():
    return potion(("#c8ffff", "#2ab4f0", "#0c4aa8"), "#06204c")


def champagne():
    return gradients(glass=("#a8d45c", "#3c7c24", "#123c10"), foil=("#fff8d0", "#f0c04a", "#a8700c")) + symbol(
        turned(
            18,
            '<g transform="translate(10 16) scale(0.86)">'
            + shape(
                "M54,36 V10 H76 V36 Q92,50 92,68 V118 Q92,126 84,126 H46 Q38,126 38,118 V68 Q38,50 54,36 Z",
                "url(#glass)",
                "#06200a",
                4,
            )
            + shape("M53,6 H77 V32 Q84,40 87,48 Q65,40 43,48 Q46,40 53,32 Z", "url(#foil)", "#5d2a04", 3.4)
            + shape("M54,-8 H76 L78,6 H52 Z", "#e8c898", "#5c3410", 3.4)
            + rounded(38, 70, 54, 34, 2, "#fffdf0", "#5d2a04", 3)
            + shape(star(65, 87, 12, 5.4), "url(#gold)", "#6b3300", 2)
            + curve("M46,62 Q47,54 54,48", "#fff", 4, 0.6)
            + "</g>",
        )
        + sparkle((98, 16, 12), (24, 30, 9), (20, 78, 7))
    )


def perfume():
    return gradients(scent=("#ffe8f4", "#ff9cc8", "#c03c80")) + symbol(
        rounded(50, 22, 30, 18, 3, "url(#gold)", "#5d2a04", 3.6)
        + ball(65, 14, 13, "purpleBall", "#2c0452")
        + shape("M30,40 H100 L118,62 V106 Q118,124 100,124 H30 Q12,124 12,106 V62 Z", "url(#scent)", "#5c0a3a", 4.4)
        + shape("M38,52 H92 L104,68 V102 Q104,112 94,112 H36 Q26,112 26,102 V68 Z", "#fff", "none", 0, opacity=0.35)
        + rounded(38, 72, 54, 26, 4, "#fffdf6", "#a8641a", 2.6)
        + curve("M46,85 H84", "#c03c80", 4)
        + curve("M20,70 V98", "#fff", 5, 0.85)
        + sparkle((104, 36, 11))
    )


# ---- Magic and adventure


def lamp():
    """Of a genie."""
    return symbol(
        curve("M98,58 Q130,42 122,76 Q116,92 92,88", "#5d2a04", 13)
        + curve("M98,58 Q130,42 122,76 Q116,92 92,88", "#ffc82c", 6)
        + shape("M4,50 Q24,46 40,62 H98 Q104,84 78,98 H56 Q34,92 26,70 Q18,58 4,50 Z", "url(#gold)", "#5d2a04", 4)
        + shape("M52,98 H82 L92,116 H42 Z", "url(#gold)", "#5d2a04", 3.8)
        + rounded(34, 114, 66, 9, 4, "url(#gold)", "#5d2a04", 3.2)
        + shape("M44,62 Q48,42 69,40 Q90,42 94,62 Z", "url(#gold)", "#5d2a04", 3.8)
        + circle(69, 35, 6.5, "url(#redBall)", "#5c000c", 3)
        + curve("M42,72 Q60,78 92,72", "#8a4a04", 3)
        + circle(68, 84, 6, "url(#blue)", "#0b3f9c", 2.6)
        + curve("M10,40 Q-2,26 14,20 Q28,14 18,4", "#c88cff", 7, 0.85)
        + sparkle((30, 22, 8), (46, 12, 6))
    )


def crystal_ball():
    return (
        gradients(stand=("#e0a060", "#8c4c1c", "#44200a"))
        + '<radialGradient id="mist" cx="0.4" cy="0.32" r="0.78"><stop offset="0" stop-color="#ffffff"/>'
        '<stop offset="0.3" stop-color="#c8d8ff"/><stop offset="0.7" stop-color="#8a4ae8"/><stop offset="1"'
        ' stop-color="#2c0a74"/></radialGradient>'
        + symbol(
            shape("M30,98 H100 Q102,110 112,122 H18 Q28,110 30,98 Z", "url(#stand)", "#240e02", 4)
            + circle(65, 56, 50, "url(#mist)", "#1c0650", 4.4)
            + curve("M34,66 Q48,48 66,62 Q82,76 98,56 M40,82 Q56,70 74,82", "#fff", 5, 0.4)
            + f'<path d="{star(76, 44, 17, 5, 4)} {star(48, 70, 9, 3, 4)}" fill="#fff"/>'
            + ellipse(44, 32, 14, 8, "#fff", opacity=0.85, turn=-35)
            + curve("M34,104 H96", "url(#gold)", 6)
        )
    )


def wand():
    return symbol(
        turned(
            40,
            rounded(58, 40, 14, 90, 5, "#2c1c4c", "#0c0418", 3.6)
            + rounded(58, 112, 14, 18, 4, "#fff", "#0c0418", 3.2)
            + curve("M62,54 V104", "#fff", 2.6, 0.4),
        )
        + shape(star(100, 26, 28, 12.6), "url(#gold)", "#6b3300", 4)
        + curve("M92,20 L97,12", "#fff", 4, 0.9)
        + sparkle((56, 16, 10), (118, 70, 9), (64, 46, 6))
    )


def scroll():
    """A map of a treasure."""
    return gradients(paper=("#fff8dc", "#f0d698", "#c89a4c")) + symbol(
        turned(
            -6,
            shape(
                "M18,20 H108 Q102,42 108,64 Q114,88 106,112 H20 Q28,88 22,64 Q14,42 18,20 Z",
                "url(#paper)",
                "#5c3410",
                4,
            )
            + rounded(8, 8, 112, 18, 9, "url(#paper)", "#5c3410", 4)
            + rounded(8, 104, 112, 18, 9, "url(#paper)", "#5c3410", 4)
            + '<path d="M34,44 Q54,32 60,52 Q64,72 82,66 Q92,62 88,80" fill="none" stroke="#8c3c14" stroke-width="4.4"'
            ' stroke-dasharray="8 7" stroke-linecap="round"/>'
            + curve("M80,82 L96,98 M96,82 L80,98", "#e0202c", 7)
            + shape("M30,92 L40,74 L50,92 Z M44,92 L52,80 L60,92 Z", "#7cac4c", "#3c5c1c", 2.4)
            + circle(92, 42, 8, "none", "#8c3c14", 2.6)
            + curve("M92,31 V53 M81,42 H103", "#8c3c14", 2.6),
        )
    )


def compass():
    return symbol(
        circle(65, 12, 9, "none", "#5d2a04", 9)
        + circle(65, 12, 9, "none", "#ffcf3a", 4)
        + circle(65, 72, 52, "url(#gold)", "#5d2a04", 4.4)
        + circle(65, 72, 40, "#fffdf0", "#5d2a04", 3.4)
        + "".join(
            f'<path d="M65,37 V44" stroke="#7c5a34" stroke-width="3" transform="rotate({i * 30} 65 72)"/>'
            for i in range(12)
        )
        + text(65, 55, 15, "N", "#7b0c20", "#fff", 0.1)
        + '<g transform="rotate(38 65 72)">'
        + shape("M65,42 L73,72 H57 Z", "url(#red)", "#5c000c", 2.6)
        + shape("M65,102 L73,72 H57 Z", "url(#blue)", "#0b3f9c", 2.6)
        + "</g>"
        + circle(65, 72, 5, "url(#gold)", "#5d2a04", 2)
        + curve("M30,62 Q34,44 50,38", "#fff", 4, 0.8)
    )


def hourglass():
    return gradients(glass=("#f0fbff", "#b4dcf4")) + symbol(
        shape("M30,18 H100 Q100,48 73,65 Q100,82 100,112 H30 Q30,82 57,65 Q30,48 30,18 Z", "url(#glass)", "#2c4468", 4)
        + shape(
            "M40,36 H90 Q84,50 65,61 Q46,50 40,36 Z M65,74 Q92,94 93,110 H37 Q38,94 65,74 Z", "#f5b83a", "#a86408", 2
        )
        + curve("M65,60 V92", "#f5b83a", 3.4)
        + rounded(18, 6, 94, 15, 5, "url(#gold)", "#5d2a04", 4)
        + rounded(18, 109, 94, 15, 5, "url(#gold)", "#5d2a04", 4)
        + curve("M38,26 Q38,40 48,50", "#fff", 4, 0.9)
    )


def spell_book():
    return gradients(leather=("#d88cff", "#7a24c0", "#340660")) + symbol(
        turned(
            -8,
            shape(
                "M24,12 H104 Q112,12 112,20 V122 H30 Q16,122 16,108 V22 Q16,12 24,12 Z", "url(#leather)", "#1c0238", 4.4
            )
            + shape("M30,106 H110 V117 H30 Q22,112 30,106 Z", "#fff8dc", "#1c0238", 3)
            + curve("M30,12 V104", "#1c0238", 3, 0.5)
            + shape(star(71, 58, 27, 12), "url(#gold)", "#6b3300", 3.4)
            + circle(71, 58, 8, "url(#redBall)", "#5c000c", 2.6)
            + "".join(
                shape(f"M{x},{y} h{w} l{-w},{h} Z", "url(#gold)", "#6b3300", 2.6)
                for x, y, w, h in ((110, 14, -17, 17), (110, 104, -17, -17))
            )
            + curve("M38,22 H90", "#fff", 3.4, 0.35),
        )
    )


def mask():
    """Of a carnival."""
    plume = "".join(
        shape(f"M{x},36 Q{x + a},8 {x + b},-2 Q{x + b + 14},14 {x + 12},38 Z", fill, "#2c0452", 3)
        for x, a, b, fill in ((30, -20, -14, "url(#blue)"), (48, -10, 0, "url(#green)"), (66, 0, 16, "url(#red)"))
    )
    return gradients(velvet=("#ffb4f0", "#c430b8", "#5c0a6c")) + symbol(
        '<g transform="translate(0 8)">'
        + plume
        + shape(
            "M6,44 Q36,24 65,42 Q94,24 124,44 Q128,92 96,98 Q76,98 65,80 Q54,98 34,98 Q2,92 6,44 Z",
            "url(#velvet)",
            "#2c0452",
            4.4,
        )
        + "".join(
            shape(f"M{x - 18},64 Q{x},48 {x + 18},64 Q{x},80 {x - 18},64 Z", "#1c0838", "#ffd84a", 3.6)
            for x in (38, 92)
        )
        + curve("M12,50 Q36,32 65,50 Q94,32 118,50", "url(#gold)", 4)
        + shape("M65,50 L73,61 L65,72 L57,61 Z", "url(#blue)", "#0b3f9c", 2.6)
        + "".join(
            circle(x, y, 2.8, "#ffe27a") for x, y in ((22, 82), (32, 90), (44, 90), (108, 82), (98, 90), (86, 90))
        )
        + "</g>"
    )


def shield_and_sword():
    blade = (
        shape("M60,-4 L65,-14 L70,-4 V82 H60 Z", "url(#steel)", "#1c2640", 3)
        + rounded(44, 80, 42, 9, 4, "url(#gold)", "#5d2a04", 3)
        + rounded(59, 88, 12, 22, 3, "#7c3c14", "#2c1004", 3)
        + circle(65, 114, 7, "url(#gold)", "#5d2a04", 3)
    )
    return gradients(steel=("#ffffff", "#d0daf0", "#7a8ab0")) + symbol(
        f'<g transform="rotate(45 65 65) translate(0 12)">{blade}</g><g transform="rotate(-45 65 65) translate(0 12)">'
        f"{blade}</g>"
        + shape("M65,26 Q84,38 104,36 Q108,92 65,118 Q22,92 26,36 Q46,38 65,26 Z", "url(#gold)", "#5d2a04", 4)
        + shape("M65,37 Q80,46 94,45 Q96,86 65,106 Z", "url(#red)", "#5c000c", 2)
        + shape("M65,37 Q50,46 36,45 Q34,86 65,106 Z", "url(#blue)", "#0b3f9c", 2)
        + shape(star(65, 70, 17, 7.6), "url(#gold)", "#6b3300", 3)
    )


def anchor():
    return gradients(iron=("#d0dcf4", "#7080a8", "#303c60")) + symbol(
        circle(65, 18, 11, "none", "#10182c", 13)
        + circle(65, 18, 11, "none", "#a8b8dc", 6)
        + shape(
            (
                "M58,28 H72 V42 H94 V54 H72 V102 Q92,98 98,80 L88,82 L106,60 L120,86 L110,84 Q102,120 65,124 Q28,120"
                " 20,84 L10,86 L24,60 L42,82 L32,80 Q38,98 58,102 V54 H36 V42 H58 Z"
            ),
            "url(#iron)",
            "#10182c",
            4,
        )
        + curve("M62,60 V106", "#fff", 3.4, 0.6)
        + curve("M70,24 Q104,30 84,50 Q52,62 60,76 Q78,86 66,100", "#5c3410", 9)
        + curve("M70,24 Q104,30 84,50 Q52,62 60,76 Q78,86 66,100", "#f0cc8c", 4.6)
    )


# ---- For Halloween


def pumpkin():
    return gradients(rind=("#ffd07a", "#f5801a", "#b03c04")) + symbol(
        shape("M58,28 Q56,10 70,2 L80,8 Q72,14 74,28 Z", "url(#green)", "#0b3d0c", 4)
        + ellipse(34, 76, 30, 42, "url(#rind)", "#4a1404", 4)
        + ellipse(96, 76, 30, 42, "url(#rind)", "#4a1404", 4)
        + ellipse(65, 76, 34, 46, "url(#rind)", "#4a1404", 4)
        + shape(
            (
                "M34,54 L56,68 L34,74 Z M96,54 L74,68 L96,74 Z M65,74 L72,84 H58 Z M26,86 Q65,104 104,86 Q96,114 82,112"
                " L78,104 L70,112 H58 L52,104 L46,112 Q34,112 26,86 Z"
            ),
            "#ffe84a",
            "#4a1404",
            3.6,
        )
        + curve("M42,40 Q34,46 28,58 M60,34 Q50,42 48,50", "#fff", 4, 0.45)
    )


def ghost():
    return gradients(sheet=("#ffffff", "#eef0ff", "#a8b0e0")) + symbol(
        shape(
            (
                "M65,6 Q108,8 108,60 Q110,92 122,116 Q108,126 96,116 Q86,128 74,117 Q64,128 52,117 Q40,128 30,116"
                " Q18,124 8,114 Q22,92 22,60 Q22,8 65,6 Z"
            ),
            "url(#sheet)",
            "#34386c",
            4.4,
        )
        + "".join(ellipse(x, 52, 8.5, 11.5, "#24284c") + circle(x + 3, 47, 3.2, "#fff") for x in (48, 82))
        + ellipse(65, 78, 11, 13, "#24284c")
        + ellipse(65, 85, 7, 5, "#f06a8c")
        + "".join(ellipse(x, 67, 7, 4.6, "#ff9ac0", opacity=0.6) for x in (35, 95))
        + curve("M34,40 Q38,20 56,16", "#fff", 5, 0.9)
    )


def cauldron():
    return gradients(brew=("#f0ff9c", "#7cdc24", "#2c8a14"), iron=("#8a90b0", "#3c4264", "#121630")) + symbol(
        "".join(
            circle(x, y, r, "url(#brew)", "#14500c", 3.4)
            + circle(x - r * 0.3, y - r * 0.35, r * 0.26, "#fff", opacity=0.9)
            for x, y, r in ((44, 26, 12), (76, 16, 9), (88, 34, 13), (62, 36, 10))
        )
        + shape("M26,108 L16,126 H30 L38,114 Z M104,108 L114,126 H100 L92,114 Z", "url(#iron)", "#05060f", 4)
        + shape("M14,52 H116 Q130,92 104,112 Q65,126 26,112 Q0,92 14,52 Z", "url(#iron)", "#05060f", 4.4)
        + ellipse(65, 50, 56, 13, "url(#iron)", "#05060f", 4.4)
        + ellipse(65, 50, 45, 8, "url(#brew)", "#14500c", 3)
        + shape("M40,54 Q44,74 50,58 Q58,58 62,82 Q68,60 74,56 Z", "url(#brew)", "#14500c", 3)
        + curve("M20,76 Q20,92 32,100", "#fff", 5, 0.45)
    )


# ---- Of luck and legends


def horseshoe():
    nails = "".join(
        f'<circle cx="{x}" cy="{y}" r="4.5" fill="#5c2a04"/>'
        for x, y in ((27, 66), (33, 43), (48, 28), (82, 28), (97, 43), (103, 66))
    )
    return symbol(
        shape("M14,112 Q-4,8 65,8 Q134,8 116,112 H88 Q106,40 65,40 Q24,40 42,112 Z", "url(#gold)", "#6b3300", 5)
        + nails
        + shape("M8,104 H48 V120 H8 Z M82,104 H122 V120 H82 Z", "url(#darkGold)", "#6b3300", 4)
        + shine(34, 26, 13, 5)
    )


def clover():
    leaf = "M65,62 Q34,52 38,28 Q50,10 65,28 Q80,10 92,28 Q96,52 65,62 Z"
    leaves = "".join(
        f'<g transform="rotate({turn} 65 62)">{shape(leaf, "url(#leaf)", "#0b4d0c", 4)}<path d="M65,56 V32"'
        ' stroke="#c8ff7a" stroke-width="3" opacity="0.8"/></g>'
        for turn in (45, 135, 225, 315)
    )
    return gradients(leaf=("#a8f05a", "#3fc025", "#0f7a1a")) + symbol(
        '<path d="M66,64 Q74,100 96,122" fill="none" stroke="#0b4d0c" stroke-width="12" stroke-linecap="round"/>'
        '<path d="M66,64 Q74,100 96,122" fill="none" stroke="#5cc02a" stroke-width="5" stroke-linecap="round"/>'
        + leaves
    )


def pot_of_gold():
    """At the end of a rainbow."""
    bow = "".join(
        f'<path d="M{8 + i * 7},84 A{57 - i * 7},{62 - i * 7} 0 0 1 {122 - i * 7},84" fill="none" stroke="{color}"'
        ' stroke-width="7.6"/>'
        for i, color in enumerate(("#f0283c", "#ff9a1c", "#ffe02c", "#3cc83c", "#2c9cf0", "#9c4ce8"))
    )
    heap = "".join(
        ellipse(x, y, 13, 7, "url(#gold)", "#5d2a04", 3)
        for x, y in ((52, 62), (78, 62), (65, 54), (40, 70), (90, 70), (58, 70), (74, 71))
    )
    return gradients(iron=("#8a90b0", "#3c4264", "#121630")) + symbol(
        bow
        + heap
        + shape("M34,116 L28,126 H42 L46,118 Z M96,116 L102,126 H88 L84,118 Z", "url(#iron)", "#05060f", 3.4)
        + shape("M26,76 H104 Q116,104 96,117 Q65,126 34,117 Q14,104 26,76 Z", "url(#iron)", "#05060f", 4.4)
        + rounded(20, 70, 90, 12, 6, "url(#iron)", "#05060f", 4)
        + curve("M34,90 Q32,102 40,109", "#fff", 5, 0.5)
        + sparkle((64, 40, 12), (96, 52, 8))
    )


def butterfly(wing=("#a8ecff", "#2a8cf0", "#2c1c9c"), spot="#ffd84a"):
    side = (
        shape("M62,60 Q40,6 12,12 Q-2,30 10,58 Q24,76 62,70 Z", "url(#wing)", INK, 4.4)
        + shape("M62,70 Q24,74 18,98 Q24,122 44,118 Q62,104 64,78 Z", "url(#wing)", INK, 4.4)
        + circle(26, 36, 8.5, spot, INK, 2.6)
        + circle(38, 98, 7, spot, INK, 2.6)
        + circle(45, 50, 4.6, "#fff", opacity=0.85)
        + curve("M18,22 Q26,17 36,25", "#fff", 4, 0.6)
    )
    return alone(
        gradients(wing=wing)
        + symbol(
            both(side)
            + curve("M63,44 Q54,22 44,18 M67,44 Q76,22 86,18", INK, 4)
            + circle(44, 17, 4, INK)
            + circle(86, 17, 4, INK)
            + shape("M65,40 Q74,46 71,74 Q69,102 65,108 Q61,102 59,74 Q56,46 65,40 Z", "url(#dark)", INK, 3.4)
        )
    )


def barrel():
    return gradients(wood=("#e8a868", "#a8622c", "#5c2c10")) + symbol(
        shape("M28,12 H102 Q122,65 102,118 H28 Q8,65 28,12 Z", "url(#wood)", "#2c1204", 4.4)
        + curve("M46,12 Q36,65 46,118 M65,12 V118 M84,12 Q94,65 84,118", "#2c1204", 3, 0.5)
        + ellipse(65, 13, 37, 7, "#c88448", "#2c1204", 4)
        + "".join(
            shape(f"M{a},{y} H{130 - a} L{130 - b},{y + 12} H{b} Z", "url(#gold)", "#5d2a04", 3.4)
            for a, b, y in ((22, 18, 30), (18, 22, 88))
        )
        + curve("M32,50 Q28,65 32,82", "#fff", 5, 0.35)
        + circle(65, 65, 8, "#2c1204", "#ffd24a", 3)
    )


def cannon():
    return gradients(iron=("#a8b0cc", "#4c5478", "#1a1e34")) + symbol(
        shape("M14,84 Q10,60 32,52 L96,22 L118,14 L128,40 L108,50 L54,90 Q28,104 14,84 Z", "url(#iron)", "#080a16", 4.4)
        + shape("M108,12 L119,8 L130,40 L118,46 Z", "url(#iron)", "#080a16", 3.6)
        + curve("M40,58 L100,30", "#fff", 5, 0.5)
        + curve("M62,46 L76,76", "#ffd24a", 6)
        + curve("M16,66 Q8,52 18,42", "#e8d8b0", 5)
        + f'<path d="{star(18, 34, 13, 5, 7)}" fill="#ffb21e" stroke="#b83404" stroke-width="2.4"/>'
        + circle(48, 96, 27, "#a8622c", "#2c1204", 4.4)
        + circle(48, 96, 19, "#e8a868", "#2c1204", 3)
        + "".join(
            curve(f"M48,96 L{on_circle(48, 96, 18, a)}", "#6c3414", 4.4) for a in (math.tau * i / 8 for i in range(8))
        )
        + circle(48, 96, 7, "url(#gold)", "#5d2a04", 3)
        + "".join(
            circle(x, y, 10, "url(#iron)", "#080a16", 3.4) + circle(x - 3, y - 3, 2.4, "#fff", opacity=0.8)
            for x, y in ((92, 114), (114, 114), (103, 97))
        )
    )


def throne():
    return gradients(velvet=("#ff8a9a", "#d0183c", "#6c0018")) + symbol(
        shape("M34,88 V30 Q34,18 46,16 Q54,2 65,0 Q76,2 84,16 Q96,18 96,30 V88 Z", "url(#gold)", "#5d2a04", 4.4)
        + shape("M44,84 V34 Q46,20 65,18 Q84,20 86,34 V84 Z", "url(#velvet)", "#4a0010", 3.4)
        + "".join(
            circle(x, y, 2.6, "#ffd84a", "#5d2a04", 1.4) for x, y in ((56, 38), (74, 38), (65, 50), (56, 62), (74, 62))
        )
        + ball(65, 8, 6, "blueGem", "#0b3f9c").replace("blueGem", "blue")
        + shape("M26,92 H104 V104 H26 Z", "url(#gold)", "#5d2a04", 4)
        + rounded(28, 80, 74, 16, 7, "url(#velvet)", "#4a0010", 4)
        + both(
            rounded(14, 60, 18, 12, 6, "url(#gold)", "#5d2a04", 3.6)
            + shape("M18,72 H30 V104 H34 L30,126 H18 Z", "url(#gold)", "#5d2a04", 4)
        )
        + curve("M48,30 Q52,25 60,24", "#fff", 3.4, 0.7)
    )


def harp():
    strings = "".join(f"M{48 + i * 10},{44 - i * 2.5:.0f} L{56 + i * 8},{106 - i * 9:.0f} " for i in range(5))
    frame = (
        "M26,22 Q22,4 40,4 Q52,6 48,20 Q60,36 84,24 Q104,14 112,30 Q116,44 104,46 Q90,80 62,118 Q48,128 40,114 Q26,80"
        " 26,22 Z M44,36 Q44,76 52,104 Q78,76 92,42 Q66,48 44,36 Z"
    )
    return symbol(
        f'<path d="{strings}" fill="none" stroke="#fff6c0" stroke-width="3"/><path fill-rule="evenodd" d="{frame}"'
        ' fill="url(#gold)" stroke="#5d2a04" stroke-width="4.4" stroke-linejoin="round"/>'
        + circle(37, 16, 5, "#fff6c0", "#5d2a04", 3)
        + at(102, 34, 0.2, clover())
        + shine(34, 60, 4, 16, 4)
        + rounded(34, 112, 40, 12, 6, "url(#gold)", "#5d2a04", 4)
    )


def green_hat():
    """The leprechaun's."""
    return gradients(felt=("#b0f07a", "#2c9c3c", "#0c4c20"), band=("#5c4030", "#2c1810")) + symbol(
        ellipse(65, 102, 60, 19, "url(#felt)", "#062c10", 4.4)
        + shape("M30,98 Q34,50 26,18 Q65,2 104,18 Q96,50 100,98 Q65,112 30,98 Z", "url(#felt)", "#062c10", 4.4)
        + shape("M30,76 Q65,90 100,76 L100,98 Q65,112 30,98 Z", "url(#band)", "#160a04", 3.6)
        + rounded(48, 75, 34, 32, 5, "url(#gold)", "#5d2a04", 4)
        + rounded(57, 84, 16, 14, 3, "#2c1810", "#5d2a04", 3)
        + ellipse(65, 17, 38, 9, "#48b850", "#062c10", 3)
        + at(96, 62, 0.34, clover())
        + shine(42, 44, 5, 16, 4)
    )


def rainbow_arcs(x, y, radius, width, opacity=1.0):
    """A rainbow from its outer edge inwards."""
    return "".join(
        f'<path d="M{x - radius + i * width:.1f},{y} A{radius - i * width:.1f},{radius - i * width:.1f} 0 0 1'
        f' {x + radius - i * width:.1f},{y}" fill="none" stroke="{color}" stroke-width="{width + 0.8:.1f}"'
        f' opacity="{opacity}"/>'
        for i, color in enumerate(BOW)
    )
