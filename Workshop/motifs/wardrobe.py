"""What people have on their heads and shoulders, for people.person(): hair, hats and clothes. Clothes are in the
colours of the gradient "cloth", hats in those of "hat", and the `edge` is their outline."""
import math
from typing import NamedTuple

from draw import ball, rounded, shape, star
from motifs import around, both, circle, curve, ellipse

INK = "#24101c"


# ---- Hair: what lies behind the head, and what over the forehead. Lights follow the strands


def hair_styles():
    part = "M68,25 Q58,48 31,66 Q24,22 66,17 Q107,22 99,68 Q95,44 68,25 Z"
    curls = [(65 + 42 * math.cos(a), 54 + 41 * math.sin(a)) for a in (math.radians(d) for d in range(-210, 31, 24))]
    fringe = [(65 + 31 * math.cos(a), 50 + 27 * math.sin(a)) for a in (math.radians(d) for d in range(-170, 0, 27))]

    def bubbles(places, radius):
        return "".join(
            f"M{x - radius:.1f},{y:.1f} a{radius},{radius} 0 1 0 {2 * radius},0"
            f" a{radius},{radius} 0 1 0 {-2 * radius},0 Z "
            for x, y in places
        )

    braid = "".join(f"M{26 - i * 1.5:.1f},{68 + i * 13} q-13,5 -5,15 q14,2 17,-7 q1,-8 -12,-8 Z " for i in range(4))
    return {
        "long": (
            "M65,7 Q113,7 113,62 Q113,92 124,118 Q104,130 88,114 H42 Q26,130 6,118 Q17,92 17,62 Q17,7 65,7 Z",
            part,
            "M23,104 Q31,84 26,54 M107,104 Q99,84 104,54",
            "M52,23 Q40,32 37,46 M80,24 Q92,32 94,46",
        ),
        "wavy": (
            (
                "M65,5 C102,3 120,30 111,54 C125,66 113,78 121,93 C127,111 107,123 95,113 H35 C23,123 3,111 9,93 C17,78"
                " 5,66 19,54 C10,30 28,3 65,5 Z"
            ),
            "M42,19 Q52,47 31,70 Q22,58 26,42 Q33,14 66,14 Q108,16 103,70 Q94,66 92,53 Q62,50 42,19 Z",
            "M22,62 Q14,76 22,88 Q26,98 20,104 M108,62 Q116,76 108,88 Q104,98 110,104",
            "M54,21 Q70,40 92,44 M40,26 Q34,38 34,50",
        ),
        "bob": (
            "M65,9 Q110,9 109,60 Q112,88 103,103 Q90,107 86,94 H44 Q40,107 27,103 Q18,88 21,60 Q20,9 65,9 Z",
            "M30,62 Q23,19 65,16 Q107,19 100,62 Q96,54 92,52 Q65,44 38,52 Q34,54 30,62 Z",
            "M27,94 Q31,74 28,54 M103,94 Q99,74 102,54",
            "M44,25 Q41,34 42,45 M58,22 V42 M72,22 V42 M86,25 Q89,34 88,45",
        ),
        "bun": (
            "M65,-7 Q87,-7 87,10 Q110,20 102,62 H28 Q20,20 43,10 Q43,-7 65,-7 Z",
            "M65,23 Q57,46 32,60 Q25,21 65,16 Q105,21 98,60 Q73,46 65,23 Z",
            "M54,2 Q65,-4 76,2",
            "M53,23 Q42,30 39,43 M77,23 Q88,30 91,43",
        ),
        "tail": (
            "M84,14 Q126,2 125,50 Q128,88 104,112 Q108,84 100,62 H30 Q22,12 84,14 Z",
            "M44,20 Q58,42 99,56 Q104,18 66,15 Q25,18 31,66 Q36,48 44,20 Z",
            "M112,24 Q120,52 110,88",
            "M58,22 Q74,36 94,41",
        ),
        "braids": (
            braid + mirror_path(braid) + "M65,9 Q107,9 103,64 L96,76 H34 L27,64 Q23,9 65,9 Z",
            "M65,23 Q57,46 31,62 Q24,20 65,15 Q106,20 99,62 Q73,46 65,23 Z",
            "",
            "M53,22 Q42,30 38,44 M77,22 Q88,30 92,44",
        ),
        "curly": (
            bubbles(curls, 15) + "M65,10 Q108,12 106,70 L92,92 H38 L24,70 Q22,12 65,10 Z",
            bubbles(fringe, 10.5),
            "",
            "M46,28 q5,-6 11,-5 M76,26 q8,1 10,6 M60,21 q6,-3 11,0",
        ),
        "short": (
            "M65,12 Q104,12 104,62 L100,78 H30 L26,62 Q26,12 65,12 Z",
            "M30,66 Q22,30 40,19 Q66,5 90,17 Q108,28 100,66 L94,55 Q94,44 87,37 Q62,43 45,34 Q36,44 36,55 Z",
            "",
            "M46,23 Q60,16 76,20 M52,30 Q66,32 82,28",
        ),
        "quiff": (
            "M65,12 Q104,12 104,62 L100,78 H30 L26,62 Q26,12 65,12 Z",
            (
                "M30,66 Q20,36 36,24 Q38,4 68,2 Q96,0 102,20 Q108,36 100,66 L94,56 Q94,42 86,35 Q74,40 60,38 Q48,37"
                " 42,32 Q36,44 36,56 Z"
            ),
            "",
            "M46,22 Q56,10 78,10 M52,29 Q68,30 88,18",
        ),
        "slick": (
            "M65,12 Q104,12 104,62 L100,78 H30 L26,62 Q26,12 65,12 Z",
            "M30,66 Q22,18 65,14 Q108,18 100,66 L95,54 Q93,40 82,35 Q72,36 65,47 Q58,36 48,35 Q37,40 35,54 Z",
            "",
            "M52,21 Q44,26 41,34 M65,19 V38 M78,21 Q86,26 89,34",
        ),
        "flowing": (
            "M65,9 Q110,9 109,60 Q108,84 118,106 Q104,118 90,108 H40 Q26,118 12,106 Q22,84 21,60 Q20,9 65,9 Z",
            "M58,22 Q48,42 31,64 Q23,20 65,15 Q107,20 99,66 Q92,40 58,22 Z",
            "M25,98 Q29,82 27,60 M105,98 Q101,82 103,60",
            "M46,24 Q38,34 36,46 M72,24 Q88,32 94,46",
        ),
        "bald": ("", "", "", ""),
        "fringe": ("M24,58 Q18,88 34,96 H96 Q112,88 106,58 Z", "", "", ""),
    }


def mirror_path(path):
    """For paths whose commands are M, q and Z."""
    found = ""
    for word in path.split():
        if word[0] == "M" and "," in word:
            x, y = word[1:].split(",")
            found += f"M{130 - float(x):.1f},{y} "
        elif "," in word:
            letter = word[0] if word[0].isalpha() else ""
            x, y = word.lstrip("q").split(",")
            found += f"{letter}{-float(x):.1f},{y} "
        else:
            found += word + " "
    return found


HAIR_STYLES = hair_styles()


# ---- Clothes: what is worn on the shoulders

WIDE = "M4,127 Q5,110 42,105 L65,117 L88,105 Q125,110 126,127 Z"
SLIM = "M10,127 Q13,113 45,108 L65,119 L85,108 Q117,113 120,127 Z"


def collar_line(color, width=3):
    return curve("M46,110 Q65,126 84,110", color, width)


def gown(edge):
    """Bare shoulders."""
    return shape(
        "M19,127 Q22,113 44,115 Q57,116 65,122 Q73,116 86,115 Q108,113 111,127 Z", "url(#cloth)", edge, 4
    ) + curve("M28,120.5 Q36,118 46,119.5", "#fff", 3, 0.5)


def blouse(edge):
    return (
        shape(SLIM, "url(#cloth)", edge, 4)
        + shape("M46,106 L65,120 L55,130 L36,114 Z M84,106 L65,120 L75,130 L94,114 Z", "#fff", edge, 3)
        + circle(65, 123, 4, "url(#gold)", edge, 2)
    )


def dress(edge):
    """With puffed sleeves."""
    return (
        shape("M34,127 Q34,116 46,109 Q65,124 84,109 Q96,116 96,127 Z", "url(#cloth)", edge, 4)
        + curve("M47,111 Q65,126 83,111", "#fff", 4)
        + shape(
            "M8,127 Q4,112 26,110 Q44,110 42,127 Z M122,127 Q126,112 104,110 Q86,110 88,127 Z",
            "url(#cloth)",
            edge,
            4,
        )
        + curve("M16,118 Q20,114 27,115 M114,118 Q110,114 103,115", "#fff", 3, 0.6)
    )


def suit(edge):
    return jacket(edge, shape("M60,113 H70 L72,119 L69,127 H61 L58,119 Z", "url(#red)", INK, 2.6))


def tails(edge):
    """With a bow tie."""
    return jacket(
        edge,
        shape("M65,117 L52,110 V125 Z M65,117 L78,110 V125 Z", "url(#red)", INK, 2.6)
        + circle(65, 117.5, 3.6, "url(#red)", INK, 2.2),
    )


def jacket(edge, tie):
    return (
        shape("M42,104 L65,116 L88,104 V127 H42 Z", "#fff", edge, 3)
        + tie
        + shape("M4,127 Q5,110 42,103 L58,127 Z M126,127 Q125,110 88,103 L72,127 Z", "url(#cloth)", edge, 4)
        + shape(
            "M42,103 L33,114 L41,117 L38,121 L55,127 H58 Z M88,103 L97,114 L89,117 L92,121 L75,127 H72 Z",
            "url(#cloth)",
            edge,
            2.6,
        )
    )


def shirt(edge):
    """Open, with a neckerchief."""
    return (
        shape(WIDE, "url(#cloth)", edge, 4)
        + shape(
            "M38,106 Q65,122 92,106 L94,114 Q80,122 70,124 L65,127 L60,124 Q50,122 36,114 Z",
            "url(#red)",
            "#5c000c",
            3,
        )
        + "".join(circle(x, y, 1.6, "#fff") for x, y in ((48, 115), (57, 119), (73, 119), (82, 115), (65, 125)))
    )


def ermine(edge):
    return (
        shape(WIDE, "url(#cloth)", edge, 4)
        + shape(
            "M28,107 Q42,100 48,106 Q65,121 82,106 Q88,100 102,107 Q108,120 94,124 Q66,140 36,124 Q22,120 28,107 Z",
            "#fff",
            "#6a5a7c",
            3.4,
        )
        + "".join(
            f'<path d="M{x},{y} l-2,6 h4 Z" fill="{INK}"/>'
            for x, y in ((38, 112), (50, 117), (62, 122), (76, 119), (90, 112))
        )
    )


def armour(edge):
    return (
        shape("M40,127 V112 Q65,126 90,112 V127 Z", "url(#steel)", "#1c2640", 4)
        + shape(
            "M4,127 Q2,106 28,106 Q46,108 44,127 Z M126,127 Q128,106 102,106 Q84,108 86,127 Z",
            "url(#steel)",
            "#1c2640",
            4,
        )
        + curve("M6,122 Q16,114 40,122 M124,122 Q114,114 90,122", "#1c2640", 2.6, 0.7)
        + curve("M42,113 Q65,127 88,113", "url(#gold)", 5)
        + curve("M10,114 Q18,109 27,111", "#fff", 3, 0.8)
    )


def caped(edge):
    """A hero's."""
    return (
        shape("M4,127 Q4,104 36,103 L44,112 H86 L94,103 Q126,104 126,127 Z", "url(#red)", "#5c000c", 4)
        + shape("M24,127 Q24,114 44,108 Q65,122 86,108 Q106,114 106,127 Z", "url(#cloth)", edge, 4)
        + shape(star(65, 120, 8, 3.6), "url(#gold)", "#6b3300", 2)
    )


def vest(edge):
    """Bare chest below."""
    return shape("M4,127 Q5,111 40,106 L52,127 Z M126,127 Q125,111 90,106 L78,127 Z", "url(#cloth)", edge, 4) + curve(
        "M40,107 L51,133 M90,107 L79,133", "url(#gold)", 4
    )


def kimono(edge):
    return (
        shape(SLIM, "url(#cloth)", edge, 4)
        + shape("M88,106 L58,127 H46 L80,103 Z", "#fff", edge, 2.6)
        + shape("M42,106 L76,127 H92 L50,103 Z", "url(#band)", edge, 3)
        + blossom(24, 121, 6, "#fff")
        + blossom(106, 120, 6, "#fff")
    )


def shells(edge):
    """Of a mermaid."""
    shell = shape("M20,126 Q14,108 34,106 Q58,104 62,120 Q62,127 54,127 H26 Z", "url(#cloth)", edge, 3.4) + curve(
        "M40,126 L28,111 M41,126 L41,108 M42,126 L54,111", edge, 2.4, 0.5
    )
    return both(shell)


def cloak(edge):
    """With a stiff collar."""
    return (
        shape("M2,127 Q6,112 40,108 L65,122 L90,108 Q124,112 126,127 Z", "url(#cloth)", edge, 4)
        + shape(
            "M65,128 L30,118 Q20,92 14,80 Q34,86 46,104 Z M65,128 L100,118 Q110,92 116,80 Q96,86 84,104 Z",
            "url(#lining)",
            edge,
            3.4,
        )
        + circle(65, 126, 5.5, "url(#redBall)", "#5c000c", 2.4)
    )


def tunic(edge):
    return shape(WIDE, "url(#cloth)", edge, 4) + collar_line("url(#gold)", 5)


def slim(edge):
    return shape(SLIM, "url(#cloth)", edge, 4) + collar_line("url(#gold)", 5)


CLOTHES = {
    one.__name__: one
    for one in (
        gown,
        blouse,
        dress,
        suit,
        tails,
        shirt,
        ermine,
        armour,
        caped,
        vest,
        kimono,
        shells,
        cloak,
        tunic,
        slim,
    )
}


# ---- Hats


class Hat(NamedTuple):
    """What lies over the head, how much smaller the person stands below it, and what lies behind the head."""

    over: str
    size: float
    behind: str = ""


def crown(edge):
    return Hat(
        shape("M34,32 Q65,14 96,32 L92,20 Q65,6 38,20 Z", "url(#red)", "#5c000c", 3)
        + shape("M32,36 L25,4 L46,19 L65,-5 L84,19 L105,4 L98,36 Q65,24 32,36 Z", "url(#gold)", "#6b3300", 4)
        + ball(25, 3, 4.6, "redBall", "#5c000c", line=2.4)
        + ball(105, 3, 4.6, "redBall", "#5c000c", line=2.4)
        + ball(65, -6, 5.4, "redBall", "#5c000c", line=2.4)
        + curve("M34,30 Q65,18 96,30", "#fff6c0", 2.4, 0.9)
        + shape("M65,8 L71,16 L65,24 L59,16 Z", "url(#blue)", "#0b3f9c", 2.4)
        + circle(46, 25, 3.4, "url(#greenBall)", "#0a4d0c", 2)
        + circle(84, 25, 3.4, "url(#greenBall)", "#0a4d0c", 2),
        0.92,
    )


def tiara(edge):
    return Hat(
        shape(
            "M36,33 Q65,14 94,33 L97,20 L84,21 L78,10 L70,14 L65,0 L60,14 L52,10 L46,21 L33,20 Z",
            "url(#gold)",
            "#6b3300",
            3,
        )
        + shape("M65,7 L70,14 L65,21 L60,14 Z", "url(#blue)", "#0b3f9c", 2)
        + "".join(circle(x, y, 2.6, "#fff", "#6b3300", 1.4) for x, y in ((46, 25), (55, 21), (75, 21), (84, 25))),
        0.97,
    )


def witch(edge):
    return Hat(
        shape("M24,36 Q42,12 48,-18 Q56,-42 94,-38 Q80,-30 82,-12 Q88,14 106,36 Z", "url(#hat)", edge, 4)
        + curve("M54,-20 Q46,6 36,24", "#fff", 4, 0.25)
        + shape("M28,28 Q65,16 102,28 L107,40 H22 Z", "url(#band)", edge, 3)
        + shape("M-6,42 Q18,28 65,28 Q112,28 136,42 Q112,60 65,52 Q18,60 -6,42 Z", "url(#hat)", edge, 4)
        + curve("M6,42 Q26,34 64,34", "#fff", 3, 0.3)
        + rounded(55, 14, 20, 17, 3, "none", "#5d2a04", 7)
        + rounded(55, 14, 20, 17, 3, "none", "#ffd84a", 3.6),
        0.76,
    )


def tricorn(edge):
    return Hat(
        shape("M30,34 Q34,-10 65,-10 Q96,-10 100,34 Z", "url(#hat)", edge, 4)
        + shape(
            "M-8,24 Q16,28 30,10 Q48,26 65,26 Q82,26 100,10 Q114,28 138,24 Q126,54 96,47 Q65,37 34,47 Q4,54 -8,24 Z",
            "url(#hat)",
            edge,
            4,
        )
        + curve("M-4,27 Q18,32 31,15 Q48,31 65,31 Q82,31 99,15 Q112,32 127,27", "url(#gold)", 4)
        + skull(65, 4, 0.32),
        0.84,
    )


def bandana(edge):
    return Hat(
        shape("M98,44 Q116,40 126,50 Q116,56 108,54 Q118,66 112,74 Q100,66 96,52 Z", "url(#hat)", edge, 3.4)
        + shape("M29,56 Q20,12 65,9 Q110,12 101,56 Q65,36 29,56 Z", "url(#hat)", edge, 4)
        + "".join(
            circle(x, y, 3.6, "#fff", opacity=0.95) for x, y in ((42, 34), (56, 20), (65, 32), (78, 18), (88, 33))
        )
        + curve("M38,24 Q48,14 60,13", "#fff", 3, 0.4),
        0.98,
    )


def cowboy(edge):
    return Hat(
        shape("M29,38 Q30,0 46,-8 Q58,-2 65,-4 Q72,-2 84,-8 Q100,0 101,38 Z", "url(#hat)", edge, 4)
        + curve("M50,-4 Q58,6 65,20 Q72,6 80,-4", edge, 3, 0.45)
        + shape("M29,26 Q65,38 101,26 L102,40 H28 Z", "url(#band)", edge, 3)
        + shape("M-7,26 Q8,22 28,35 Q65,48 102,35 Q122,22 137,26 Q128,56 65,56 Q2,56 -7,26 Z", "url(#hat)", edge, 4)
        + curve("M1,31 Q10,30 26,40 Q46,48 62,49", "#fff", 3, 0.3)
        + shape(star(65, 30, 8, 3.6), "url(#gold)", "#6b3300", 2),
        0.84,
    )


def top(edge):
    return Hat(
        shape("M29,-18 Q65,-28 101,-18 Q94,8 99,38 H31 Q36,8 29,-18 Z", "url(#hat)", edge, 4)
        + curve("M41,-14 Q45,4 42,20", "#fff", 5, 0.28)
        + shape("M33,20 Q65,30 97,20 L99,36 H31 Z", "url(#band)", edge, 3)
        + shape("M8,40 Q12,28 32,34 Q65,44 98,34 Q118,28 122,40 Q110,54 65,54 Q20,54 8,40 Z", "url(#hat)", edge, 4)
        + curve("M16,41 Q36,49 60,49", "#fff", 3, 0.3),
        0.8,
    )


def turban(edge):
    return Hat(
        shape("M62,-2 Q54,-32 74,-44 Q92,-34 78,-4 Z", "url(#plume)", edge, 3)
        + curve("M71,-6 Q68,-24 75,-38", edge, 2, 0.5)
        + shape(
            "M25,54 Q6,30 30,12 Q46,-8 70,-4 Q104,-4 110,22 Q116,40 105,54 Q96,38 65,30 Q34,38 25,54 Z",
            "url(#hat)",
            edge,
            4,
        )
        + curve("M29,46 Q46,16 96,4 M22,32 Q36,10 70,0 M101,46 Q92,24 66,16 M108,32 Q100,18 84,10", edge, 2.6, 0.4)
        + curve("M36,22 Q48,8 62,5", "#fff", 4, 0.45)
        + ball(67, 16, 9, "redBall", "#5d2a04")
        + circle(67, 16, 10.5, "none", "url(#gold)", 3.4),
        0.74,
    )


def veil(edge):
    veil = "M65,-2 Q122,2 120,62 Q122,104 127,127 H-4 Q8,104 10,62 Q8,2 65,-2 Z"
    flowers = "".join(
        blossom(x, y, r) for x, y, r in ((36, 28, 8), (50, 18, 9), (65, 14, 10), (80, 18, 9), (94, 28, 8))
    )
    return Hat(
        (flowers),
        0.96,
        behind=shape(veil, "#fff", "#b4a4d0", 3).replace("/>", ' fill-opacity="0.72"/>')
        + curve("M22,118 Q30,70 26,40 M108,118 Q100,70 104,40", "#c4b4e0", 3, 0.7),
    )


def wreath(edge):
    leaves = "".join(
        '<path d="M0,0 Q9,-9 18,0 Q9,9 0,0 Z"'
        f' transform="translate({65 + side * (34 - i * 8.5):.1f} {40 - i * 5.6:.1f})'
        f' rotate({(-52 if side > 0 else 232) + (i * 9 if side < 0 else -i * 9)})" fill="url(#leafs)" stroke="{edge}"'
        ' stroke-width="2.4" stroke-linejoin="round"/>'
        for side in (-1, 1)
        for i in range(4)
    )
    return Hat((leaves + circle(65, 18, 5, "url(#redBall)", "#5c000c", 2)), 0.98)


def flowers(edge):
    return Hat(
        "".join(
            blossom(x, y, r, color)
            for x, y, r, color in (
                (33, 36, 8.5, "#ff8cc4"),
                (47, 23, 9.5, "#ffe27a"),
                (65, 17, 11, "#ff6a9c"),
                (83, 23, 9.5, "#8ce0ff"),
                (97, 36, 8.5, "#ffb45c"),
            )
        ),
        0.97,
    )


def horned(edge):
    horn = shape("M32,28 Q2,34 -2,-4 Q-2,-14 6,-20 Q10,4 38,12 Z", "url(#ivory)", "#4a2c0c", 4) + curve(
        "M6,-8 Q10,14 32,20", "#fff", 3, 0.6
    )
    return Hat(
        both(horn)
        + shape("M27,50 Q20,2 65,0 Q110,2 103,50 Q65,34 27,50 Z", "url(#steel)", "#1c2640", 4)
        + shape("M58,2 H72 V44 Q65,52 58,44 Z", "url(#gold)", "#6b3300", 3)
        + shape("M26,52 Q24,42 28,38 Q65,22 102,38 Q106,42 104,52 Q65,36 26,52 Z", "url(#gold)", "#6b3300", 3)
        + curve("M38,24 Q44,12 54,8", "#fff", 4, 0.7),
        0.86,
    )


def plumed(edge):
    """A knight's, with the visor up."""
    return Hat(
        shape("M60,0 Q58,-34 92,-32 Q126,-26 122,14 Q112,-2 98,-4 Q84,-8 74,2 Z", "url(#red)", "#5c000c", 4)
        + curve("M72,-14 Q92,-26 112,-8", "#fff", 3, 0.4)
        + shape(
            (
                "M25,92 Q18,80 22,50 Q22,0 65,-2 Q108,0 108,50 Q112,80 105,92 L92,98 Q100,70 96,44 Q65,30 34,44"
                " Q30,70 38,98 Z"
            ),
            "url(#steel)",
            "#1c2640",
            4,
        )
        + shape("M22,44 Q24,14 65,12 Q106,14 108,44 Q65,22 22,44 Z", "url(#steel)", "#1c2640", 4)
        + curve("M38,30 Q65,17 92,30", "#1c2640", 3.4)
        + circle(25, 46, 5, "url(#gold)", "#6b3300", 2.4)
        + circle(105, 46, 5, "url(#gold)", "#6b3300", 2.4)
        + curve("M36,14 Q44,4 56,3", "#fff", 4, 0.8),
        0.8,
    )


def captain(edge):
    return Hat(
        shape("M18,20 Q24,-16 65,-18 Q106,-16 112,20 Q104,34 96,30 H34 Q26,34 18,20 Z", "#fff", "#3a4468", 4)
        + curve("M30,6 Q40,-8 58,-10", "#c8d4f0", 4)
        + shape("M30,24 Q65,10 100,24 V40 Q65,28 30,40 Z", "url(#hat)", edge, 3.4)
        + shape("M28,40 Q65,24 102,40 Q98,54 65,46 Q32,54 28,40 Z", "url(#hat)", edge, 3.4)
        + curve("M31,38 Q65,25 99,38", "url(#gold)", 3.4)
        + shape(star(65, 15, 12, 5.4), "url(#gold)", "#6b3300", 2.4),
        0.86,
    )


def fedora(edge):
    return Hat(
        shape("M28,38 Q30,4 44,-4 Q60,6 70,-2 Q92,-8 102,38 Z", "url(#hat)", edge, 4)
        + shape("M28,24 Q65,36 101,24 L102,40 H28 Z", "url(#band)", edge, 3)
        + shape("M2,42 Q20,26 32,34 Q65,44 98,34 Q114,24 130,36 Q116,58 65,55 Q16,58 2,42 Z", "url(#hat)", edge, 4)
        + curve("M10,43 Q30,48 58,49 M40,8 Q36,16 35,22", "#fff", 3, 0.3),
        0.87,
    )


def chef(edge):
    return Hat(
        shape(
            (
                "M32,36 L28,8 Q4,0 14,-18 Q24,-34 44,-26 Q52,-42 70,-38 Q84,-38 90,-26 Q112,-32 118,-14 Q122,2"
                " 102,8 L98,36 Q65,26 32,36 Z"
            ),
            "#fff",
            "#6a7490",
            4,
        )
        + curve("M46,20 L43,-2 M65,16 V-6 M84,20 L87,-2", "#c4cce0", 4)
        + curve("M32,34 Q65,24 98,34", "#c4cce0", 5),
        0.74,
    )


def hood(edge):
    return Hat(
        shape(
            (
                "M65,-6 Q120,-2 116,60 Q116,96 104,112 Q108,90 102,62 Q100,18 65,16 Q30,18 28,62 Q22,90 26,112"
                " Q14,96 14,60 Q10,-2 65,-6 Z"
            ),
            "url(#hat)",
            edge,
            4,
        )
        + curve("M24,54 Q26,12 58,4", "#fff", 4, 0.35),
        0.94,
        behind=shape("M65,-6 Q120,-2 116,60 Q116,96 126,127 H4 Q14,96 14,60 Q10,-2 65,-6 Z", "url(#hat)", edge, 4),
    )


def santa(edge):
    return Hat(
        shape("M30,30 Q34,-14 72,-16 Q118,-14 122,36 Q110,22 98,16 L100,32 Z", "url(#red)", "#5c000c", 4)
        + circle(120, 42, 11, "#fff", "#7a7a9a", 3.4)
        + shape("M26,46 Q18,40 26,30 Q65,8 104,30 Q112,40 104,46 Q65,28 26,46 Z", "#fff", "#7a7a9a", 3.6)
        + curve("M44,6 Q54,-6 70,-8", "#fff", 4, 0.4),
        0.86,
    )


def asp(edge):
    """Of Egypt."""
    return Hat(
        shape("M28,50 Q22,10 65,6 Q108,10 102,50 L96,46 Q65,26 34,46 Z", "url(#gold)", "#6b3300", 4)
        + curve("M40,22 L36,42 M52,14 L48,33 M78,14 L82,33 M90,22 L94,42", "#1a5cb0", 5)
        + shape("M58,24 Q52,2 65,-8 Q78,2 72,24 Q65,18 58,24 Z", "url(#gold)", "#6b3300", 3)
        + circle(65, 5, 3.4, "url(#redBall)", "#5c000c", 1.6),
        0.94,
    )


def bow(edge):
    return Hat(
        shape("M28,44 Q32,13 65,13 Q98,13 102,44 L94,47 Q89,24 65,24 Q41,24 36,47 Z", "url(#hat)", edge, 3)
        + shape("M65,15 Q42,-6 38,9 Q40,25 65,19 Q90,25 92,9 Q88,-6 65,15 Z", "url(#hat)", edge, 3.4)
        + circle(65, 16, 5, "#fff", edge, 2.4),
        0.97,
    )


def halo(edge):
    return Hat(
        ellipse(65, -3, 35, 10, "none", "#8a5a04", 11)
        + ellipse(65, -3, 35, 10, "none", "#ffe46a", 6)
        + curve("M38,-7 Q50,-13 66,-13", "#fff", 2.6),
        0.88,
    )


def horns(edge):
    return Hat(
        both(
            shape("M34,36 Q14,24 20,-6 Q30,10 50,18 Z", "url(#red)", "#5c000c", 4)
            + curve("M25,8 Q26,20 36,27", "#fff", 3, 0.5)
        ),
        0.93,
    )


def gnome(edge):
    return Hat(
        shape("M28,44 Q34,-2 66,-38 Q80,-46 84,-32 Q100,6 102,44 Z", "url(#hat)", edge, 4)
        + curve("M46,10 Q54,-10 68,-24", "#fff", 5, 0.35)
        + shape("M25,52 Q18,42 27,36 Q65,16 103,36 Q112,42 105,52 Q65,32 25,52 Z", "url(#band)", edge, 4),
        0.78,
    )


def buckled(edge):
    """Of a leprechaun."""
    return Hat(
        shape("M34,-20 Q65,-28 96,-20 Q94,10 99,38 H31 Q36,10 34,-20 Z", "url(#hat)", edge, 4)
        + curve("M44,-14 Q46,2 43,12", "#fff", 5, 0.35)
        + shape("M34,14 Q65,24 96,14 L99,34 H31 Z", "url(#dark)", edge, 3)
        + shape("M4,40 Q10,28 32,34 Q65,44 98,34 Q120,28 126,40 Q110,54 65,54 Q20,54 4,40 Z", "url(#hat)", edge, 4)
        + rounded(53, 13, 24, 20, 3, "none", "#5d2a04", 8)
        + rounded(53, 13, 24, 20, 3, "none", "#ffd84a", 4)
        + "".join(
            circle(94 + x, -4 + y, 6.4, "url(#leafs)", edge, 2.4) for x, y in ((-5, -5), (5, -5), (-5, 5), (5, 5))
        ),
        0.8,
    )


def kabuto(edge):
    """Of a samurai."""
    return Hat(
        shape("M25,52 Q18,2 65,0 Q112,2 105,52 Q65,34 25,52 Z", "url(#hat)", edge, 4)
        + curve("M44,8 Q38,22 38,40 M65,2 V36 M86,8 Q92,22 92,40", "#ffd24a", 3, 0.8)
        + shape("M18,56 Q22,38 65,34 Q108,38 112,56 Q65,40 18,56 Z", "url(#gold)", "#6b3300", 3.6)
        + shape("M65,38 Q28,24 22,-24 Q40,6 65,12 Q90,6 108,-24 Q102,24 65,38 Z", "url(#gold)", "#6b3300", 4)
        + circle(65, 25, 7, "url(#redBall)", "#5c000c", 2.6),
        0.84,
        behind=shape(
            "M18,44 Q2,70 4,98 Q20,104 32,96 L36,60 Z M112,44 Q128,70 126,98 Q110,104 98,96 L94,60 Z",
            "url(#hat)",
            edge,
            4,
        )
        + curve("M13,66 L32,70 M9,82 L32,84 M117,66 L98,70 M121,82 L98,84", "#ffd24a", 4),
    )


def pins(edge):
    """Of a geisha."""
    return Hat(
        curve("M22,-2 L62,14 M108,-2 L68,14", "#5d2a04", 8)
        + curve("M22,-2 L62,14 M108,-2 L68,14", "#ffd24a", 4)
        + circle(22, -2, 5.4, "url(#redBall)", "#5c000c", 2.4)
        + circle(108, -2, 5.4, "url(#redBall)", "#5c000c", 2.4)
        + blossom(98, 30, 12, "#ff9cc8")
        + blossom(86, 18, 8, "#ffffff")
        + curve("M100,42 V58 M108,38 V52", "#ff6a9c", 3),
        0.92,
    )


def deerstalker(edge):
    return Hat(
        shape("M26,50 Q20,4 65,0 Q110,4 104,50 Q65,30 26,50 Z", "url(#hat)", edge, 4)
        + curve(
            (
                "M40,14 Q34,28 34,42 M56,4 Q52,22 52,36 M74,4 Q78,22 78,36 M90,14 Q96,28 96,42 M32,22 Q65,8"
                " 98,22 M28,36 Q65,20 102,36"
            ),
            "#fff",
            2.6,
            0.3,
        )
        + shape("M24,46 Q65,28 106,46 Q116,58 104,60 Q65,42 26,60 Q14,58 24,46 Z", "url(#hat)", edge, 4)
        + shape("M65,2 Q50,-12 46,-2 Q48,8 65,2 Q82,8 84,-2 Q80,-12 65,2 Z", "url(#band)", edge, 3),
        0.94,
    )


def miner(edge):
    """With a lamp."""
    return Hat(
        shape("M24,48 Q16,-4 65,-6 Q114,-4 106,48 Q65,30 24,48 Z", "url(#hat)", edge, 4)
        + curve("M46,2 Q40,18 38,32 M84,2 Q90,18 92,32", edge, 3, 0.45)
        + curve("M36,14 Q42,4 52,1", "#fff", 5, 0.55)
        + shape(
            "M14,50 Q20,34 65,30 Q110,34 116,50 Q120,58 108,58 Q65,42 22,58 Q10,58 14,50 Z",
            "url(#hat)",
            edge,
            4,
        )
        + circle(65, 14, 30, "url(#glow)")
        + circle(65, 14, 14, "url(#steel)", edge, 3.6)
        + circle(65, 14, 9, "url(#bulbOn)", edge, 2),
        0.9,
    )


def starfish(edge):
    return Hat(
        '<g transform="translate(94 28) rotate(14)">'
        + shape(star(0, 0, 17, 8.4), "#ffa04a", "#8c3404", 3.4)
        + circle(0, 0, 2.4, "#fff", opacity=0.9)
        + circle(0, -8, 1.8, "#fff", opacity=0.9)
        + "</g>"
        + circle(40, 27, 5, "#fff", "#8a7a9c", 2)
        + circle(50, 20, 4, "#fff", "#8a7a9c", 2),
        0.98,
    )


HATS = {
    one.__name__: one
    for one in (
        crown,
        tiara,
        witch,
        tricorn,
        bandana,
        cowboy,
        top,
        turban,
        veil,
        wreath,
        flowers,
        horned,
        plumed,
        captain,
        fedora,
        chef,
        hood,
        santa,
        asp,
        bow,
        halo,
        horns,
        gnome,
        buckled,
        kabuto,
        pins,
        deerstalker,
        miner,
        starfish,
    )
}


# ---- What hats and clothes are adorned with


def skull(x, y, scale):
    return (
        f'<g transform="translate({x} {y}) scale({scale})">'
        + curve("M-34,14 L34,42 M34,14 L-34,42", "#fff", 10)
        + '<path d="M0,-34 Q30,-34 30,-6 Q30,10 18,14 V26 H-18 V14 Q-30,10 -30,-6 Q-30,-34 0,-34 Z" fill="#fff"/>'
        + circle(-12, -4, 8, INK)
        + circle(12, -4, 8, INK)
        + f'<path d="M0,4 l-4,8 h8 Z" fill="{INK}"/></g>'
    )


def blossom(x, y, radius, color="#ffffff"):
    petals = "".join(
        circle(round(u, 1), round(v, 1), radius * 0.52, color, "#7a3c7a", 1.8)
        for u, v in around(x, y, radius * 0.55, 5, -1.57)
    )
    return petals + circle(x, y, radius * 0.34, "#ffcf3a", "#a85a04", 1.4)
