"""Animals' heads, each in a box of 130 × 130."""
from draw import shape, star, symbol
from motifs import both, circle, curve, ellipse, eyes, shine
from sheets import alone, gradients

INK = "#1c1016"


def look(color, *places, radius=8.5, slant=0, lid=INK):
    """Lively eyes; a slant lifts their outer corners."""
    drawn = ""
    for x, y in places:
        turn = slant if x < 65 else -slant
        drawn += (
            f'<g transform="translate({x} {y}) rotate({turn})">'
            + ellipse(0, 0, radius, radius * 1.06, "#fff", lid, 2.4)
            + (
                f'<path d="M{-radius - 1.5:.1f},{-radius * 0.2:.1f} Q{-radius * 0.7:.1f},{-radius * 1.2:.1f}'
                f" 0,{-radius * 1.22:.1f} Q{radius * 0.7:.1f},{-radius * 1.2:.1f}"
                f' {radius + 1.5:.1f},{-radius * 0.2:.1f}" fill="none" stroke="{lid}" stroke-width="4.2"'
                ' stroke-linecap="round"/></g>'
            )
            + circle(x, y, radius * 0.84, color)
            + circle(x, y, radius * 0.5, INK)
            + circle(x + radius * 0.32, y - radius * 0.34, radius * 0.27, "#fff")
            + circle(x - radius * 0.3, y + radius * 0.42, radius * 0.13, "#fff", opacity=0.8)
        )
    return drawn


def smaller(scale, body):
    """For those with something on the head; they stay on the box's bottom."""
    return f'<g transform="translate({65 - 65 * scale:.2f} {127 - 127 * scale:.2f}) scale({scale})">{body}</g>'


# ---- Cats


def feline(fur, edge, pale="#fffaf0", eyes="#6ab42c", marks="", pointed=False, nose="#f0708a", whiskers="#fff"):
    ear = (
        shape("M20,58 Q8,18 18,4 Q42,12 56,30 Z", "url(#fur)", edge, 4)
        + shape("M26,44 Q18,24 23,15 Q36,20 45,31 Z", "#ffb0b8", "none", 0)
        if pointed
        else circle(27, 30, 18, "url(#fur)", edge, 4) + circle(28, 32, 10, "#ffc8b8")
    )
    return alone(
        gradients(fur=fur)
        + symbol(
            both(ear)
            + shape(
                (
                    "M65,17 Q92,15 106,37 Q115,52 113,66 L126,79 L114,83 L118,98 L103,98 Q90,121 65,123 Q40,121 27,98"
                    " L12,98 L16,83 L4,79 L17,66 Q15,52 24,37 Q38,15 65,17 Z"
                ),
                "url(#fur)",
                edge,
                4,
            )
            + shape(
                (
                    "M15,80 Q28,74 42,84 Q52,70 65,72 Q78,70 88,84 Q102,74 115,80 L110,84 L113,95 L101,95 Q89,117"
                    " 65,119 Q41,117 29,95 L17,95 L20,84 Z"
                ),
                pale,
                "none",
                0,
            )
            + both(ellipse(45, 45, 11, 7, pale, opacity=0.85))
            + marks
            + look(eyes, (44, 62), (86, 62), radius=9.5, slant=10)
            + both(ellipse(51, 92, 16, 12, "#fff", edge, 0))
            + shape("M55,78 Q65,73 75,78 Q73,88 65,89 Q57,88 55,78 Z", nose, edge, 3)
            + ellipse(62, 79.5, 4, 1.6, "#fff", opacity=0.7)
            + shape("M55,98 Q65,102 75,98 Q73,111 65,111 Q57,111 55,98 Z", "#a81c34", edge, 2.6)
            + curve("M65,89 V95 M47,95 Q56,103 65,95 Q74,103 83,95", edge, 3.4)
            + both(
                circle(43, 91, 1.6, edge)
                + circle(48, 95, 1.6, edge)
                + curve("M38,90 L10,86 M38,95 L14,101", whiskers, 2, 0.9)
            )
        )
    )


def stripes(color):
    side = "M14,68 Q28,66 36,73 Q26,74 17,77 Z M19,90 Q30,86 38,91 Q30,94 22,96 Z M24,42 Q34,46 36,55 Q28,52 21,51 Z"
    return (
        '<path d="M65,18 L60,18 Q61,32 65,42 Q69,32 70,18 Z M48,21 Q52,34 59,37 Q56,26 55,19 Z M82,21 Q78,34 71,37'
        f' Q74,26 75,19 Z" fill="{color}"/>'
    ) + both(f'<path d="{side}" fill="{color}"/>')


def tiger():
    return feline(("#ffcc6a", "#f78f1e", "#c2500a"), "#3c1404", marks=stripes("#2c100a"))


def white_tiger():
    return feline(("#ffffff", "#eef0fa", "#b0b8d4"), "#2c304c", eyes="#3aa0f0", marks=stripes("#34344c"))


def leopard():
    spots = "".join(
        circle(x, y, r, "#c87a1c", "#3c1c08", 3.2)
        for x, y, r in (
            (65, 26, 4),
            (52, 28, 3.4),
            (78, 28, 3.4),
            (65, 40, 3.2),
            (30, 50, 3.2),
            (100, 50, 3.2),
            (24, 66, 3),
            (106, 66, 3),
            (37, 33, 3),
            (93, 33, 3),
        )
    )
    return feline(("#ffe69a", "#f5b84a", "#c07c1c"), "#3c1c08", marks=spots)


def panther():
    return feline(
        ("#6a6490", "#2c2844", "#100c20"), "#05030c", pale="#4a4468", eyes="#ffd02a", nose="#5a4a74", whiskers="#c8c0e8"
    )


def kitten():
    return feline(
        ("#ffe0b8", "#f4a860", "#c06a28"),
        "#5a2a0c",
        eyes="#3ab07a",
        pointed=True,
        marks='<path d="M65,18 L61,18 L65,36 L69,18 Z M52,20 L58,35 L58,19 Z M78,20 L72,35 L72,19 Z" fill="#c8641c"/>',
    )


def black_cat():
    return feline(
        ("#5c5480", "#282040", "#0e0a1c"),
        "#040208",
        pale="#3c3458",
        eyes="#a8f02a",
        pointed=True,
        nose="#ff7a9c",
        whiskers="#c8c0e8",
    )


# ---- Wolves and the like


def canine(fur, edge, pale="#ffffff", eyes="#ffb01a", inner="#ffb0a0", slant=14):
    ear = shape("M18,56 Q8,14 20,2 Q44,10 56,34 Z", "url(#fur)", edge, 4) + shape(
        "M25,44 Q18,20 24,13 Q38,19 46,32 Z", inner, "none", 0
    )
    return alone(
        gradients(fur=fur)
        + symbol(
            both(ear)
            + shape(
                (
                    "M65,25 Q96,25 108,51 L126,81 L111,84 L113,97 L96,97 Q85,117 65,125 Q45,117 34,97 L17,97 L19,84"
                    " L4,81 L22,51 Q34,25 65,25 Z"
                ),
                "url(#fur)",
                edge,
                4,
            )
            + shape(
                (
                    "M65,58 Q73,78 92,70 Q108,68 119,79 L106,82 L108,94 L94,94 Q84,113 65,121 Q46,113 36,94 L22,94"
                    " L24,82 L11,79 Q22,68 38,70 Q57,78 65,58 Z"
                ),
                pale,
                "none",
                0,
            )
            + curve("M65,30 V44 M56,32 L58,42 M74,32 L72,42", edge, 3, 0.35)
            + both(ellipse(47, 50, 8, 4.5, pale, opacity=0.8))
            + look(eyes, (45, 65), (85, 65), radius=8.6, slant=slant)
            + shape("M52,90 Q65,82 78,90 Q76,101 65,103 Q54,101 52,90 Z", "#2c2430", "#0c080e", 3)
            + ellipse(61, 90.5, 5, 2.2, "#fff", opacity=0.75)
            + curve("M65,103 V108 M49,106 Q57,115 65,108 Q73,115 81,106", edge, 3.4)
            + f'<path d="M54,111 l3,6 l3,-5 Z M70,112 l3,5 l3,-6 Z" fill="#fff" stroke="{edge}" stroke-width="1.4"/>'
        )
    )


def wolf():
    return canine(("#d0d8ec", "#8490b0", "#46506e"), "#1c2034")


def fox():
    return canine(("#ffb060", "#f0701c", "#b03c08"), "#401404", eyes="#5aa02c", inner="#3c1c14", slant=10)


def husky():
    return canine(("#7c88a8", "#404a68", "#1c2238"), "#0a0e1c", eyes="#4ac0ff", slant=6)


def panda():
    return symbol(
        '<circle cx="26" cy="28" r="20" fill="#1d1a2c"/><circle cx="104" cy="28" r="20" fill="#1d1a2c"/>'
        '<ellipse cx="65" cy="68" rx="57" ry="52" fill="#fffdf8" stroke="#1d1a2c" stroke-width="4"/>'
        '<ellipse cx="41" cy="64" rx="15" ry="19" fill="#1d1a2c" transform="rotate(24 41 64)"/>'
        '<ellipse cx="89" cy="64" rx="15" ry="19" fill="#1d1a2c" transform="rotate(-24 89 64)"/>'
        '<circle cx="44" cy="62" r="6.5" fill="#fff"/><circle cx="86" cy="62" r="6.5" fill="#fff"/>'
        '<circle cx="45" cy="63" r="3.5" fill="#1d1a2c"/><circle cx="85" cy="63" r="3.5" fill="#1d1a2c"/>'
        '<ellipse cx="65" cy="84" rx="9" ry="6" fill="#1d1a2c"/>'
        '<path d="M50,94 Q58,104 65,94 Q72,104 80,94" fill="none" stroke="#1d1a2c" stroke-width="4" '
        'stroke-linecap="round"/><circle cx="26" cy="88" r="8" fill="#ff9cb4" opacity="0.6"/>'
        '<circle cx="104" cy="88" r="8" fill="#ff9cb4" opacity="0.6"/>'
    )


def bear(fur=("#c98850", "#8c4e22", "#4c240c"), edge="#2a1004", muzzle="#f0cc9c"):
    return alone(
        gradients(fur=fur)
        + symbol(
            both(circle(27, 31, 19, "url(#fur)", edge, 4) + circle(28, 33, 10, muzzle))
            + shape("M65,14 Q112,16 118,66 Q118,114 65,122 Q12,114 12,66 Q18,16 65,14 Z", "url(#fur)", edge, 4)
            + curve("M40,30 Q52,22 66,22", "#fff", 4, 0.3)
            + ellipse(65, 90, 32, 25, muzzle, edge, 3)
            + look("#7a4a1c", (42, 60), (88, 60))
            + curve("M33,46 Q41,41 49,46 M81,46 Q89,41 97,46", edge, 4)
            + shape("M52,76 Q65,69 78,76 Q77,87 65,89 Q53,87 52,76 Z", "#2c1c20", "#0c0608", 3)
            + ellipse(61, 77, 5, 2.2, "#fff", opacity=0.75)
            + shape("M51,98 Q65,106 79,98 Q76,111 65,111 Q54,111 51,98 Z", "#a81c34", edge, 2.6)
            + curve("M65,89 V98 M47,96 Q56,104 65,98 Q74,104 83,96", edge, 3.4)
        )
    )


# ---- Of the stable


def horse(
    coat=("#e0a060", "#a8622c", "#5e2e10"),
    mane=("#7a4a2a", "#42200e", "#1e0c04"),
    edge="#2c1206",
    horn=False,
    blaze="#fff",
    whole=("", "M74,127 H116", ""),
):
    """From its side, with the mane in the wind. `whole` is for figures.py: what lies behind, the outline from the neck
    to the withers, and what lies over it."""
    behind, outline, over = whole
    spike = (
        (
            shape("M52,24 L34,-12 L64,17 Z", "url(#gold)", "#6b3300", 3.4)
            + curve("M42,4 L50,2 M46,12 L56,8", "#8a4a04", 2.4)
        )
        if horn
        else ""
    )
    return alone(
        gradients(coat=coat, mane=mane)
        + symbol(
            '<g transform="translate(6 13) scale(0.9)">'
            + behind
            + shape(
                "M74,8 Q112,0 120,34 L130,40 L124,56 L132,70 L124,84 L130,100 Q128,118 122,127 H84 Q104,84 92,50 Z",
                "url(#mane)",
                edge,
                4,
            )
            + shape("M74,26 Q70,4 80,-6 Q92,4 92,26 Z", "url(#coat)", edge, 4)
            + shape("M79,20 Q77,8 81,3 Q87,10 87,22 Z", "#e8a89c", "none", 0)
            + shape(
                "M72,18 Q54,20 46,42 L20,76 Q2,92 12,108 Q24,122 42,114 Q56,108 62,98 Q74,98 84,90 Q84,112 "
                f"{outline.removeprefix('M')} Q126,66 104,34 Q92,16 72,18 Z",
                "url(#coat)",
                edge,
                4,
            )
            + over
            + shape("M62,24 Q52,32 48,46 L30,72 Q36,74 42,66 Q56,50 62,24 Z", blaze, "none", 0, opacity=0.9)
            + shape(
                "M20,78 Q4,92 13,106 Q24,119 41,111 Q50,106 46,92 Q38,78 20,78 Z",
                "#5a3428" if blaze == "#fff" and not horn else "#ffc0d4",
                "none",
                0,
                opacity=0.45,
            )
            + ellipse(22, 95, 4.4, 5.6, INK)
            + curve("M20,111 Q34,112 46,102", edge, 3.4)
            + curve("M84,90 Q92,82 92,70", edge, 3, 0.5)
            + shape("M74,14 Q56,12 44,30 Q56,30 58,40 Q66,32 70,36 Q76,26 88,28 Z", "url(#mane)", edge, 3.6)
            + curve("M104,30 Q118,62 110,106 M92,12 Q106,14 112,30", "#fff", 3.4, 0.28)
            + spike
            + ellipse(66, 56, 9, 10, "#fff", edge, 2.6)
            + circle(64, 57, 7.4, "#6a3a14")
            + circle(64, 57, 4.4, INK)
            + circle(66.6, 53.4, 2.6, "#fff")
            + curve("M55,50 Q63,42 77,52", INK, 4.6)
            + "</g>"
        )
    )


def white_horse():
    return horse(("#ffffff", "#f0f0fa", "#b4b8d4"), ("#f8f4ff", "#c4c4e0", "#8488b0"), "#3c4060", blaze="none")


def unicorn():
    return horse(
        ("#ffffff", "#f8f0ff", "#d0b8e8"), ("#ffb8e8", "#c86af0", "#5a6af0"), "#4a2474", horn=True, blaze="none"
    )


def donkey():
    ear = shape("M44,48 Q16,30 20,-2 Q46,2 58,40 Z", "url(#coat)", "#24263c", 4) + shape(
        "M45,40 Q28,24 27,8 Q42,14 52,38 Z", "#f0b4b4", "none", 0
    )
    return alone(
        gradients(coat=("#c8ccdc", "#868ca6", "#4a5070"))
        + symbol(
            smaller(
                0.96,
                both(ear)
                + shape(
                    "M65,28 Q96,28 97,60 Q98,84 92,102 Q84,124 65,124 Q46,124 38,102 Q32,84 33,60 Q34,28 65,28 Z",
                    "url(#coat)",
                    "#24263c",
                    4,
                )
                + shape("M52,32 Q48,12 65,8 Q82,12 78,32 Q72,46 65,40 Q58,46 52,32 Z", "#34344c", "#14141f", 3)
                + ellipse(65, 102, 27, 21, "#f4ecec", "#24263c", 3.4)
                + look("#6a4a2c", (48, 62), (82, 62), radius=9)
                + both(ellipse(54, 96, 4, 5, "#4a3a48"))
                + curve("M48,107 Q65,119 82,107", "#24263c", 3.4)
                + shape("M58,112.5 Q65,115 72,112.5 V118 H58 Z", "#fff", "#24263c", 2),
            )
        )
    )


def deer(nose="#2c1c18"):
    antler = curve("M46,36 Q30,22 28,-2 M32,14 Q18,12 10,0 M36,24 Q22,28 12,20", "#4a2408", 10) + curve(
        "M46,36 Q30,22 28,-2 M32,14 Q18,12 10,0 M36,24 Q22,28 12,20", "#d8a060", 5
    )
    return alone(
        gradients(fur=("#f0b070", "#b86c30", "#6c3410"))
        + symbol(
            '<g transform="translate(5 8) scale(0.925)">'
            + both(
                antler
                + shape("M38,54 Q10,52 4,36 Q26,28 46,42 Z", "url(#fur)", "#381804", 4)
                + shape("M34,49 Q18,47 13,40 Q26,37 39,44 Z", "#ffc4b4", "none", 0)
            )
            + shape(
                "M65,30 Q98,30 98,62 Q96,86 86,106 Q78,126 65,126 Q52,126 44,106 Q34,86 32,62 Q32,30 65,30 Z",
                "url(#fur)",
                "#381804",
                4,
            )
            + shape("M65,76 Q84,84 84,106 Q76,122 65,122 Q54,122 46,106 Q46,84 65,76 Z", "#fff0dc", "none", 0)
            + both(ellipse(49, 49, 5, 3.4, "#fff0dc") + ellipse(43, 84, 6, 4, "#ff7a5a", opacity=0.4))
            + look("#6a3a14", (47, 66), (83, 66), radius=9.5)
            + shape("M52,94 Q65,86 78,94 Q77,106 65,108 Q53,106 52,94 Z", nose, "#1c0806", 3)
            + ellipse(61, 94.5, 4.6, 2.2, "#fff", opacity=0.8)
            + curve("M65,108 V112 M54,112 Q60,119 65,112 Q70,119 76,112", "#381804", 3.2)
            + "</g>"
        )
    )


def reindeer():
    return deer("#f0202c")


# ---- Of hot countries


def lion():
    return gradients(mane=("#ffb84a", "#d2691e", "#7a2e08"), fur=("#ffe9a8", "#ffc850", "#e0902a")) + symbol(
        shape(star(65, 66, 63, 50, 16), "url(#mane)", "#4a1a04", 4)
        + '<circle cx="32" cy="34" r="11" fill="url(#fur)" stroke="#4a1a04" stroke-width="3"/>'
        '<circle cx="98" cy="34" r="11" fill="url(#fur)" stroke="#4a1a04" stroke-width="3"/>'
        '<circle cx="65" cy="68" r="39" fill="url(#fur)" stroke="#4a1a04" stroke-width="3"/>'
        '<circle cx="50" cy="60" r="5.5" fill="#2a0e02"/><circle cx="80" cy="60" r="5.5" fill="#2a0e02"/>'
        '<circle cx="52" cy="58" r="2" fill="#fff"/><circle cx="82" cy="58" r="2" fill="#fff"/>'
        '<ellipse cx="65" cy="84" rx="20" ry="14" fill="#fff3d0"/>'
        + shape("M56,72 H74 L65,83 Z", "#7a2e08", "#4a1a04", 2)
        + '<path d="M65,82 V90 M54,92 Q65,98 76,92" fill="none" stroke="#4a1a04" stroke-width="3" '
        'stroke-linecap="round"/>'
    )


def elephant():
    return gradients(hide=("#d2dcee", "#93a3c2", "#56668a"), ear=("#ffc2cc", "#e08a9c")) + symbol(
        shape("M34,22 Q-6,8 2,56 Q10,92 38,74 Z M96,22 Q136,8 128,56 Q120,92 92,74 Z", "url(#hide)", "#22304c", 4)
        + shape("M30,32 Q8,26 12,54 Q18,76 34,64 Z M100,32 Q122,26 118,54 Q112,76 96,64 Z", "url(#ear)", "#22304c", 2)
        + shape(
            (
                "M65,10 Q104,12 102,50 Q100,72 84,78 L82,104 Q80,126 62,124 Q46,120 50,108 Q62,112 62,100 L58,80 Q30,76"
                " 28,50 Q26,12 65,10 Z"
            ),
            "url(#hide)",
            "#22304c",
            4,
        )
        + eyes((46, 48), (84, 48), radius=7)
        + '<path d="M62,84 H79 M62,94 H79 M58,104 H78" stroke="#56668a" stroke-width="3"/>'
        + shape("M40,76 Q34,92 44,98 Q52,92 50,79 Z M90,76 Q96,92 88,98 Q80,92 84,79 Z", "#fffbe8", "#4a4430", 3)
        + shine(50, 24, 11, 5)
    )


def giraffe():
    spots = "".join(
        f'<path d="M{x},{y} l9,-4 l8,6 l-2,10 l-11,2 l-7,-7 Z" fill="#a85a1e"/>'
        for x, y in ((50, 112), (76, 106), (40, 30), (82, 30), (60, 22))
    )
    return gradients(coat=("#ffe89c", "#f0b84a", "#c07a1e")) + symbol(
        shape("M44,130 L48,88 H82 L90,130 Z", "url(#coat)", "#5c2a04", 4)
        + '<path d="M48,24 L44,8 M82,24 L86,8" stroke="#5c2a04" stroke-width="10" stroke-linecap="round"/>'
        '<circle cx="43" cy="8" r="7" fill="#7a3c0c" stroke="#5c2a04" stroke-width="3"/><circle cx="87" cy="8" r="7"'
        ' fill="#7a3c0c" stroke="#5c2a04" stroke-width="3"/>'
        + shape("M30,36 Q2,22 4,42 Q14,54 34,48 Z M100,36 Q128,22 126,42 Q116,54 96,48 Z", "url(#coat)", "#5c2a04", 4)
        + shape(
            "M65,16 Q102,16 98,50 Q96,62 92,72 Q96,104 65,104 Q34,104 38,72 Q34,62 32,50 Q28,16 65,16 Z",
            "url(#coat)",
            "#5c2a04",
            4,
        )
        + spots
        + '<ellipse cx="65" cy="84" rx="27" ry="19" fill="#fff0c8" stroke="#5c2a04" stroke-width="3"/><ellipse cx="56"'
        ' cy="80" rx="3.5" ry="5" fill="#5c2a04"/><ellipse cx="74" cy="80" rx="3.5" ry="5" fill="#5c2a04"/>'
        '<path d="M54,92 Q65,99 76,92" fill="none" stroke="#5c2a04" stroke-width="3.5" stroke-linecap="round"/>'
        + eyes((47, 54), (83, 54), radius=7)
    )


def zebra():
    stripes = (
        "M65,10 L59,30 H71 Z M42,18 Q52,28 50,42 L40,34 Z M88,18 Q78,28 80,42 L90,34 Z M30,48 Q44,52 46,64 L32,62 Z"
        " M100,48 Q86,52 84,64 L98,62 Z M34,74 Q46,74 48,84 L38,86 Z M96,74 Q84,74 82,84 L92,86 Z M65,38 L60,58 L65,66"
        " L70,58 Z"
    )
    mane = "".join(f'<path d="M{65 + 9 * i},16 l-6,-20 l14,4 Z" fill="#1c1826"/>' for i in (-2, -1, 0, 1, 2))
    return gradients(hide=("#ffffff", "#f2f2f8", "#c2c2d0"), nose=("#6a6478", "#2c2838")) + symbol(
        mane
        + shape("M32,32 Q10,10 22,2 Q40,4 46,24 Z M98,32 Q120,10 108,2 Q90,4 84,24 Z", "url(#hide)", "#1c1826", 4)
        + shape(
            "M65,10 Q104,12 102,52 Q100,76 90,92 Q90,126 65,126 Q40,126 40,92 Q30,76 28,52 Q26,12 65,10 Z",
            "url(#hide)",
            "#1c1826",
            4,
        )
        + f'<path d="{stripes}" fill="#1c1826"/>'
        + shape("M41,94 Q65,84 89,94 Q90,125 65,125 Q40,125 41,94 Z", "url(#nose)", "#1c1826", 3)
        + (
            '<ellipse cx="54" cy="104" rx="4" ry="5.5" fill="#14101c"/><ellipse cx="76" cy="104" rx="4" ry="5.5"'
            ' fill="#14101c"/><path d="M54,116 Q65,121 76,116" fill="none" stroke="#d8d4e4" stroke-width="3"'
            ' stroke-linecap="round"/><circle cx="47" cy="57" r="9" fill="#fff"/><circle cx="83" cy="57" r="9"'
            ' fill="#fff"/>'
        )
        + eyes((47, 57), (83, 57), radius=7)
    )


def buffalo():
    horn = "M44,46 Q14,50 10,18 Q2,44 14,60 Q26,74 48,66 Z"
    return gradients(hide=("#b5712f", "#6d3a12", "#35180a"), ivory=("#fffbe8", "#e8cf9a", "#a9803f")) + symbol(
        shape(horn, "url(#ivory)", "#4a2406", 3)
        + f'<g transform="translate(130 0) scale(-1 1)">{shape(horn, "url(#ivory)", "#4a2406", 3)}</g>'
        + shape(
            "M36,42 Q65,18 94,42 Q102,70 88,96 Q80,122 65,122 Q50,122 42,96 Q28,70 36,42 Z", "url(#hide)", "#2a1005", 4
        )
        + shape("M44,38 Q65,12 86,38 Q78,58 65,62 Q52,58 44,38 Z", "url(#hide)", "#2a1005", 3)
        + '<circle cx="49" cy="72" r="6" fill="#ffd84a"/><circle cx="81" cy="72" r="6" fill="#ffd84a"/>'
        '<circle cx="50" cy="73" r="3" fill="#1a0802"/><circle cx="80" cy="73" r="3" fill="#1a0802"/>'
        '<ellipse cx="65" cy="104" rx="17" ry="12" fill="#2a1005"/>'
        '<circle cx="58" cy="103" r="3.5" fill="#8a5a34"/><circle cx="72" cy="103" r="3.5" fill="#8a5a34"/>'
    )


def rhino():
    return alone(
        gradients(hide=("#d8dcec", "#949cb8", "#50587a"), ivory=("#fffdf0", "#ead8ae", "#a88a54"))
        + symbol(
            both(
                shape("M32,40 Q6,34 8,8 Q32,8 46,30 Z", "url(#hide)", "#20243c", 4)
                + shape("M31,33 Q17,27 16,15 Q28,18 38,30 Z", "#f0b4b4", "none", 0)
            )
            + shape(
                "M34,30 Q65,16 96,30 Q112,50 104,74 Q112,104 94,117 Q65,128 36,117 Q18,104 26,74 Q18,50 34,30 Z",
                "url(#hide)",
                "#20243c",
                4,
            )
            + curve("M40,44 Q65,34 90,44 M33,82 Q38,90 36,98 M97,82 Q92,90 94,98", "#20243c", 3, 0.4)
            + look("#7a5a2c", (39, 62), (91, 62), radius=7.6)
            + curve("M29,49 Q38,44 47,50 M83,50 Q92,44 101,49", "#20243c", 4)
            + shape("M58,46 Q62,28 65,24 Q68,28 72,46 Q65,52 58,46 Z", "url(#ivory)", "#4a3414", 3.4)
            + shape("M47,94 Q54,66 65,40 Q76,66 83,94 Q65,104 47,94 Z", "url(#ivory)", "#4a3414", 4)
            + curve("M58,88 Q61,70 64,60", "#fff", 4, 0.8)
            + both(ellipse(39, 102, 4.6, 6, "#343a56"))
            + curve("M44,113 Q65,121 86,113", "#20243c", 3.6)
        )
    )


def hippo():
    return alone(
        gradients(hide=("#e8c8e4", "#a87cb4", "#5c3c74"))
        + symbol(
            both(circle(32, 20, 12, "url(#hide)", "#28143c", 4) + circle(33, 21, 6, "#f8b4c8"))
            + shape(
                (
                    "M40,20 Q65,10 90,20 Q106,34 100,58 Q124,68 122,92 Q116,122 65,122 Q14,122 8,92 Q6,68 30,58 Q24,34"
                    " 40,20 Z"
                ),
                "url(#hide)",
                "#28143c",
                4,
            )
            + look("#6a3a84", (46, 42), (84, 42))
            + ellipse(65, 74, 44, 14, "#fff", opacity=0.2)
            + both(ellipse(42, 74, 5.5, 7, "#40204c") + ellipse(24, 90, 7, 5, "#ff7a9c", opacity=0.4))
            + curve("M20,94 Q65,116 110,94", "#28143c", 4)
            + both(shape("M44,103 L46,90 Q52,88 55,92 L56,106 Z", "#fffdf0", "#28143c", 3))
        )
    )


def monkey():
    return alone(
        gradients(fur=("#c88a54", "#864a20", "#44200a"), face=("#fff0d8", "#ffd0a0", "#dc9860"))
        + symbol(
            both(circle(17, 66, 16, "url(#fur)", "#280e02", 4) + circle(18, 67, 9, "#ffc8a0"))
            + shape(
                "M65,12 Q74,2 82,8 Q80,14 78,16 Q112,24 112,66 Q110,116 65,122 Q20,116 18,66 Q18,20 65,12 Z",
                "url(#fur)",
                "#280e02",
                4,
            )
            + shape(
                (
                    "M65,44 Q76,28 94,36 Q106,48 98,68 Q110,84 98,102 Q84,116 65,116 Q46,116 32,102 Q20,84 32,68 Q24,48"
                    " 36,36 Q54,28 65,44 Z"
                ),
                "url(#face)",
                "#7a3c14",
                3,
            )
            + look("#6a3a14", (48, 58), (82, 58), radius=9.5)
            + curve("M38,44 Q47,38 56,44 M74,44 Q83,38 92,44", "#44200a", 4)
            + both(ellipse(60, 76, 2.6, 3.4, "#7a3c14"))
            + shape("M38,88 Q65,98 92,88 Q86,110 65,110 Q44,110 38,88 Z", "#8a1828", "#4a1404", 3)
            + '<path d="M43,91 Q65,99 87,91 L84,97 Q65,104 46,97 Z" fill="#fff"/>'
            + ellipse(65, 106, 11, 3.4, "#ff7a84")
        )
    )


def gorilla():
    return alone(
        gradients(fur=("#7880a0", "#3a4060", "#161a30"), face=("#9aa0ba", "#5c6280", "#34384f"))
        + symbol(
            both(circle(17, 62, 10, "url(#face)", "#060814", 4))
            + shape(
                "M65,4 Q92,8 100,34 Q120,50 116,88 Q108,122 65,124 Q22,122 14,88 Q10,50 30,34 Q38,8 65,4 Z",
                "url(#fur)",
                "#060814",
                4,
            )
            + shape(
                (
                    "M65,40 Q84,28 100,42 Q106,56 98,68 Q110,84 102,102 Q88,117 65,117 Q42,117 28,102 Q20,84 32,68"
                    " Q24,56 30,42 Q46,28 65,40 Z"
                ),
                "url(#face)",
                "#060814",
                3.4,
            )
            + look("#d0781a", (48, 60), (82, 60), radius=7.6, slant=-6)
            + shape(
                "M30,50 Q46,38 63,50 L61,56 Q46,48 33,57 Z M100,50 Q84,38 67,50 L69,56 Q84,48 97,57 Z",
                "#1c2036",
                "none",
                0,
            )
            + both(ellipse(57, 78, 6, 5, "#14182c"))
            + shape("M38,92 Q65,86 92,92 Q88,110 65,110 Q42,110 38,92 Z", "#7a1424", "#060814", 3)
            + '<path d="M43,93 Q65,88.5 87,93 L86,98 Q65,94 44,98 Z" fill="#fff"/>'
            + f'<path d="M47,94 l4,10 l4,-10 Z M75,94 l4,10 l4,-10 Z" fill="#fff" stroke="{INK}" stroke-width="1.4"/>'
        )
    )


def crocodile():
    teeth = "".join(
        f'<path d="M{x},{y} l3.4,8 l3.6,-8 Z" fill="#fff" stroke="#0c2c10" stroke-width="1.6"/>'
        for x, y in ((18, 92), (28, 97), (39, 100), (50, 102), (62, 102.5), (73, 102), (84, 100), (95, 97), (105, 92))
    )
    return alone(
        gradients(hide=("#d0f07a", "#6ab42c", "#246c1c"), jaw=("#f8f8b8", "#c4d06a", "#7a8c34"))
        + symbol(
            shape("M14,90 Q24,122 65,122 Q106,122 116,90 Z", "url(#jaw)", "#0c2c10", 4)
            + both(circle(42, 32, 19, "url(#hide)", "#0c2c10", 4))
            + shape(
                (
                    "M32,40 Q65,26 98,40 Q112,54 106,66 Q126,78 120,94 Q106,104 65,105 Q24,104 10,94 Q4,78 24,66 Q18,54"
                    " 32,40 Z"
                ),
                "url(#hide)",
                "#0c2c10",
                4,
            )
            + teeth
            + look("#e8a01a", (42, 31), (88, 31), radius=10)
            + both(
                ellipse(50, 77, 4.6, 3.6, "#14401a")
                + circle(32, 66, 3, "#2c7c24")
                + circle(24, 80, 3, "#2c7c24")
                + circle(42, 62, 2.4, "#2c7c24")
            )
            + curve("M52,52 Q65,46 78,52 M54,60 Q65,55 76,60", "#14501a", 3, 0.6)
            + ellipse(44, 70, 12, 4, "#fff", opacity=0.3)
        )
    )


def cobra():
    scales = "".join(
        curve(f"M{54 - i},{66 + i * 13} Q65,{71 + i * 13} {76 + i},{66 + i * 13}", "#8a5a04", 3, 0.8) for i in range(5)
    )
    return alone(
        gradients(hood=("#c8f07a", "#4ca83c", "#14583c"), belly=("#fff8c0", "#f0cc5a", "#b8842c"))
        + symbol(
            shape(
                "M65,22 Q104,20 114,54 Q118,84 92,102 Q96,118 90,127 H40 Q34,118 38,102 Q12,84 16,54 Q26,20 65,22 Z",
                "url(#hood)",
                "#06281c",
                4,
            )
            + both(ellipse(34, 64, 9, 13, "#ffd84a", "#06281c", 3) + ellipse(34, 64, 4, 7, "#c0341c"))
            + shape("M50,56 H80 Q90,94 82,127 H48 Q40,94 50,56 Z", "url(#belly)", "#5c3c04", 3)
            + scales
            + curve("M65,62 V76 M65,76 L58,84 M65,76 L72,84", "#e0202c", 3.4)
            + shape("M65,6 Q92,8 92,36 Q90,60 65,64 Q40,60 38,36 Q38,8 65,6 Z", "url(#hood)", "#06281c", 4)
            + look("#ffb01a", (52, 34), (78, 34), radius=7.6, slant=16)
            + both(ellipse(61, 49, 1.8, 2.4, "#06281c"))
            + curve("M48,54 Q65,60 82,54", "#06281c", 3)
            + ellipse(56, 16, 9, 4, "#fff", opacity=0.4)
        )
    )


# ---- Birds and small ones


def eagle():
    feathers = "".join(
        f'<path d="M{x},{y} q6,8 0,18" fill="none" stroke="#c2cade" stroke-width="3"/>'
        for x, y in ((36, 70), (48, 80), (60, 88), (40, 92), (76, 84))
    )
    return gradients(
        head=("#ffffff", "#f4f6fc", "#c2cade"),
        plumes=("#a8642a", "#6b3410", "#38180a"),
        beak=("#fff0a0", "#ffc21e", "#d07a0a"),
    ) + symbol(
        shape("M10,126 Q6,92 24,72 L90,84 Q112,96 114,126 Z", "url(#plumes)", "#141a3c", 4)
        + '<path d="M26,126 Q24,108 32,98 M46,126 Q44,112 50,104 M66,126 Q66,114 70,106 M86,126 Q86,116 90,108"'
        ' fill="none" stroke="#c27a3a" stroke-width="4" stroke-linecap="round"/>'
        + shape(
            "M14,84 Q8,10 62,8 Q98,8 106,40 L100,66 Q92,74 92,92 L80,84 L74,100 L62,86 L52,102 L42,84 L30,100 L26,80 Z",
            "url(#head)",
            "#141a3c",
            4,
        )
        + feathers
        + shape("M80,34 Q108,26 122,44 Q130,58 120,76 Q116,62 104,62 Q90,64 80,58 Z", "url(#beak)", "#141a3c", 4)
        + (
            '<path d="M84,54 Q98,50 112,54" fill="none" stroke="#8a4f0a" stroke-width="3"/><ellipse cx="70" cy="40"'
            ' rx="9" ry="8" fill="#ffd84a" stroke="#141a3c" stroke-width="3"/><circle cx="72" cy="40" r="4.5"'
            ' fill="#14101c"/><circle cx="74" cy="38" r="1.6" fill="#fff"/><path d="M52,28 L84,34" stroke="#141a3c"'
            ' stroke-width="5" stroke-linecap="round"/>'
        )
        + shine(44, 24, 12, 5)
    )


def flamingo():
    return gradients(feathers=("#ffd0e0", "#ff7aa8", "#d0306c"), bill=("#fff6e4", "#f0c8a0")) + symbol(
        '<path d="M60,96 L56,128 M74,96 L78,112 L70,128" fill="none" stroke="#7a1440" stroke-width="8"'
        ' stroke-linecap="round" stroke-linejoin="round"/><path d="M60,96 L56,128 M74,96 L78,112 L70,128" fill="none"'
        ' stroke="#ff9ac0" stroke-width="3.5" stroke-linecap="round" stroke-linejoin="round"/>'
        '<path d="M52,76 Q18,62 34,40 Q50,22 44,18" fill="none" stroke="#7a1440" stroke-width="24"'
        ' stroke-linecap="round"/><path d="M52,76 Q18,62 34,40 Q50,22 44,18" fill="none" stroke="#ff8cb4"'
        ' stroke-width="16" stroke-linecap="round"/>'
        + shape(
            "M40,70 Q60,42 92,52 Q112,48 126,62 Q118,70 120,80 Q100,106 66,102 Q34,98 40,70 Z",
            "url(#feathers)",
            "#7a1440",
            4,
        )
        + '<path d="M64,72 Q84,62 104,70 M62,84 Q82,76 102,84" fill="none" stroke="#fff" stroke-width="4"'
        ' opacity="0.55" stroke-linecap="round"/>'
        + '<circle cx="44" cy="20" r="17" fill="url(#feathers)" stroke="#7a1440" stroke-width="4"/>'
        + shape("M30,14 Q10,14 8,32 Q10,44 18,42 Q18,32 32,30 Z", "url(#bill)", "#7a1440", 3)
        + shape("M9,30 Q8,44 18,42 Q16,36 20,32 Z", "#2c1828", "#2c1828", 1)
        + eyes((42, 17), radius=5)
    )


def parrot(head=("#ff9a7a", "#e8202c", "#8c0414"), wing=("#8ce0ff", "#2a8ae0", "#0c3a9c")):
    return alone(
        gradients(head=head, wing=wing, beak=("#fff6c8", "#f5c04a", "#a8641a"))
        + symbol(
            shape("M14,127 Q4,70 28,38 Q50,4 88,14 Q108,24 104,54 Q98,84 106,127 Z", "url(#head)", "#3c0410", 4)
            + shape("M12,127 Q8,98 26,84 Q56,92 60,127 Z", "url(#wing)", "#061c4c", 4)
            + curve("M22,127 Q20,108 30,98 M38,127 Q40,110 40,102", "#fff", 3, 0.5)
            + shape("M16,96 Q20,84 28,78 Q50,80 62,104 Q44,92 16,96 Z", "url(#yellowBall)", "#7a4303", 3)
            + shape("M58,32 Q86,26 98,44 Q98,68 78,74 Q56,70 54,50 Z", "#fff8f0", "#3c0410", 3)
            + curve("M62,62 L76,66 M62,56 L74,59", "#e8606a", 2.4, 0.7)
            + shape("M88,68 Q100,74 104,92 Q90,96 84,80 Z", "#4a3a40", "#14080c", 3.4)
            + shape("M84,34 Q120,28 124,62 Q124,82 110,94 Q112,74 86,70 Q80,52 84,34 Z", "url(#beak)", "#4a2404", 4)
            + curve("M96,42 Q110,44 114,58", "#fff", 4, 0.8)
            + circle(70, 48, 9, "#ffe14a", INK, 3)
            + circle(71, 48, 5, INK)
            + circle(73, 45.6, 2, "#fff")
            + curve("M34,50 Q46,26 68,20", "#fff", 4, 0.4)
        )
    )


def owl():
    return alone(
        gradients(down=("#e0b078", "#9a6430", "#56300f"), belly=("#fff4d8", "#f0d09a", "#c0904c"))
        + symbol(
            shape(
                (
                    "M18,14 Q36,14 50,24 Q65,20 80,24 Q94,14 112,14 Q108,32 110,44 Q122,80 104,108 Q90,125 65,125"
                    " Q40,125 26,108 Q8,80 20,44 Q22,32 18,14 Z"
                ),
                "url(#down)",
                "#2c1404",
                4,
            )
            + shape("M65,70 Q96,72 94,100 Q84,120 65,120 Q46,120 36,100 Q34,72 65,70 Z", "url(#belly)", "#5c3410", 3)
            + curve(
                "M48,90 q5,6 10,0 M60,90 q5,6 10,0 M72,90 q5,6 10,0 M54,102 q5,6 10,0 M66,102 q5,6 10,0", "#a86c2c", 3
            )
            + both(circle(43, 52, 22, "#fff0d0", "#5c3410", 3.4) + curve("M22,24 Q40,22 60,38", "#56300f", 7))
            + look("#f59a1a", (44, 53), (86, 53), radius=14)
            + shape("M57,60 Q65,55 73,60 Q72,76 65,80 Q58,76 57,60 Z", "url(#yellowBall)", "#7a4303", 3.4)
            + both(shape("M17,66 Q4,90 18,112 Q32,104 30,84 Z", "url(#down)", "#2c1404", 4))
        )
    )


def rabbit():
    return alone(
        gradients(fur=("#ffffff", "#f4eef8", "#c4b4d4"))
        + symbol(
            smaller(
                0.96,
                both(
                    shape("M52,50 Q22,32 26,2 Q52,-2 62,44 Z", "url(#fur)", "#5a466c", 4)
                    + shape("M51,42 Q34,28 34,11 Q48,14 55,40 Z", "#ffb0c8", "none", 0)
                )
                + shape("M65,38 Q106,40 108,80 Q104,120 65,122 Q26,120 22,80 Q24,40 65,38 Z", "url(#fur)", "#5a466c", 4)
                + look("#e05a8c", (46, 72), (84, 72), radius=9.5)
                + both(
                    ellipse(52, 96, 14, 11, "#fff", "#c4b4d4", 2)
                    + ellipse(33, 90, 7, 5, "#ff7a9c", opacity=0.4)
                    + curve("M40,94 L16,90 M40,99 L18,104", "#8a749c", 2)
                )
                + shape("M57,84 Q65,79 73,84 Q71,91 65,92 Q59,91 57,84 Z", "#ff7aa0", "#8a2c4c", 2.6)
                + shape("M58,101 H72 V112 Q65,115 58,112 Z", "#fff", "#5a466c", 2.6)
                + curve("M65,92 V98 M50,98 Q58,106 65,98 Q72,106 80,98 M65,102 V112", "#5a466c", 3),
            )
        )
    )


def frog(crowned=False):
    crown = (
        '<g transform="translate(43.5 2) scale(0.33)">'
        + shape("M20,96 L13,40 L41,62 L65,22 L89,62 L117,40 L110,96 Z", "url(#gold)", "#6b3300", 8)
        + "</g>"
        if crowned
        else ""
    )
    return alone(
        gradients(skin=("#e0ff8c", "#7cd42c", "#2c8a1c"), belly=("#fffff0", "#f0f8b8", "#b8d07a"))
        + symbol(
            both(circle(35, 36, 24, "url(#skin)", "#0c3c0c", 4))
            + shape(
                "M65,34 Q104,34 120,68 Q126,104 96,118 Q65,126 34,118 Q4,104 10,68 Q26,34 65,34 Z",
                "url(#skin)",
                "#0c3c0c",
                4,
            )
            + shape("M13,84 Q65,116 117,84 Q116,106 94,115 Q65,122 36,115 Q14,106 13,84 Z", "url(#belly)", "none", 0)
            + look("#e0a01a", (35, 36), (95, 36), radius=15)
            + curve("M13,82 Q65,114 117,82", "#0c3c0c", 4.4)
            + both(ellipse(58, 66, 2.4, 3, "#0c3c0c") + ellipse(24, 78, 8, 5.5, "#ff8c5a", opacity=0.5))
            + ellipse(60, 48, 14, 4, "#fff", opacity=0.35)
            + crown
        )
    )


def frog_prince():
    return frog(True)


def dragon(
    hide=("#c4f58c", "#3cb04c", "#0c5c3c"), edge="#042c1c", wings=("#ffcf6a", "#f0801a", "#a8340a"), eyes="#ffd02a"
):
    horn = shape("M42,26 Q20,22 14,-4 Q36,0 54,20 Z", "url(#ivory)", "#4a2c0c", 3.8) + curve(
        "M26,8 L34,4 M32,16 L42,11", "#8a6434", 2.4
    )
    frill = shape("M28,50 L2,34 L14,56 L0,70 L16,78 L8,96 L32,90 Z", "url(#wing)", edge, 4)
    return alone(
        gradients(hide=hide, wing=wings, ivory=("#fffdf0", "#f0d8a4", "#b08848"), snout=("#fffbd0", hide[0], hide[1]))
        + symbol(
            smaller(
                0.92,
                both(frill + horn)
                + shape("M56,10 L65,-4 L74,10 Z M52,22 L65,6 L78,22 Z", "url(#wing)", edge, 3)
                + shape(
                    (
                        "M65,16 Q96,18 102,48 Q104,66 98,76 Q112,92 100,110 Q86,124 65,124 Q44,124 30,110 Q18,92 32,76"
                        " Q26,66 28,48 Q34,18 65,16 Z"
                    ),
                    "url(#hide)",
                    edge,
                    4,
                )
                + ellipse(65, 96, 34, 21, "url(#snout)", edge, 3)
                + look(eyes, (46, 56), (84, 56), radius=10, slant=14)
                + curve("M32,42 Q44,36 57,47 M98,42 Q86,36 73,47", edge, 5.4)
                + both(
                    ellipse(53, 88, 4.4, 5.6, edge)
                    + circle(39, 73, 2.6, hide[2], opacity=0.6)
                    + circle(46, 78, 2, hide[2], opacity=0.6)
                )
                + curve("M36,100 Q65,116 94,100", edge, 3.8)
                + both(
                    '<path d="M46,105 l4,11 l5,-8 Z" fill="#fff" stroke="#24101c" stroke-width="1.8"'
                    ' stroke-linejoin="round"/>'
                )
                + curve("M56,30 Q65,26 74,30 M58,38 Q65,34 72,38", hide[2], 3, 0.6),
            )
        )
    )


def red_dragon():
    return dragon(("#ffb47a", "#e8302c", "#8c0a1c"), "#3c040c", ("#ffe27a", "#f5a01a", "#b85a0a"))


def bat():
    wing = "M52,64 Q40,36 6,30 Q-2,44 4,66 Q14,58 22,74 Q32,66 40,84 Q46,74 58,90 Z"
    return alone(
        gradients(night=("#a078d8", "#5a2ca0", "#260c54"))
        + symbol(
            both(
                shape(wing, "url(#night)", "#10041f", 4)
                + curve("M50,66 Q34,48 12,40 M50,68 Q34,60 20,68", "#10041f", 2.6, 0.5)
            )
            + both(shape("M42,52 Q36,24 42,14 Q56,22 60,40 Z", "url(#night)", "#10041f", 4))
            + circle(65, 66, 32, "url(#night)", "#10041f", 4)
            + look("#f0403c", (53, 60), (77, 60))
            + curve("M46,78 Q65,92 84,78", "#10041f", 3.6)
            + both('<path d="M54,83 l3,8 l4,-6 Z" fill="#fff" stroke="#10041f" stroke-width="1.4"/>')
            + ellipse(52, 44, 8, 4, "#fff", opacity=0.35)
        )
    )
