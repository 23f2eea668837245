"""Portraits of people, each in a box of 130 × 130: person() draws one from his skin, hair, eyes, expression, clothes
and hat, and a new character is a line like those at the end."""
import math

from draw import ball, rounded, shape, star, symbol
from motifs import around, both, circle, curve, ellipse
from sheets import alone, gradients

INK = "#24101c"

# Light, middle and shade, and the outline.
SKIN = {
    "fair": ("#fff2e4", "#ffd9bd", "#e9a684", "#7c3f28"),
    "rosy": ("#ffeadf", "#ffc7ae", "#e0896c", "#7a3020"),
    "tanned": ("#ffdcb0", "#eeae74", "#b8703c", "#5c2a10"),
    "brown": ("#dca070", "#a8683c", "#6e3a1c", "#361505"),
    "dark": ("#a87450", "#74462c", "#462414", "#200c04"),
    "green": ("#e4f8a8", "#a4d45c", "#5c9434", "#1e4410"),
    "blue": ("#d4f6ff", "#6cc8f4", "#2c7cc8", "#0a2c66"),
    "pale": ("#ffffff", "#ece6f4", "#b4a6cc", "#463460"),
}
HAIR = {
    "blond": ("#fff4a8", "#ffcb45", "#cf7e12", "#6e3604"),
    "golden": ("#ffe082", "#f4a72c", "#b05c0c", "#5a2804"),
    "red": ("#ffa866", "#e0541c", "#8e1f08", "#460a02"),
    "brown": ("#c98850", "#84461e", "#47200c", "#220c04"),
    "black": ("#6c6490", "#2c2444", "#120c22", "#05020c"),
    "white": ("#ffffff", "#e8e8f4", "#a8a8c6", "#4a4a6c"),
    "pink": ("#ffd0f0", "#ff7cc8", "#c02c88", "#5c0a3c"),
    "violet": ("#e4b4ff", "#9c4ce0", "#521a94", "#240648"),
    "green": ("#d0ffa0", "#5cc43c", "#1c7428", "#06300c"),
}


# ---- The face

FACES = {
    "soft": "M65,27 C89,27 99,44 97,66 C95,84 80,102 65,106 C50,102 35,84 33,66 C31,44 41,27 65,27 Z",
    "strong": (
        "M65,27 C91,27 100,44 99,66 C99,82 96,91 86,100 Q76,108 65,108 Q54,108 44,100 C34,91 31,82 31,66 C30,44 39,27"
        " 65,27 Z"
    ),
    "round": "M65,29 C92,29 104,48 102,72 C100,94 84,106 65,106 C46,106 30,94 28,72 C26,48 38,29 65,29 Z",
    "long": "M65,25 C88,25 97,42 96,62 C96,80 86,98 76,106 Q65,114 54,106 C44,98 34,80 34,62 C33,42 42,25 65,25 Z",
}
BROWS = {
    "kind": "M-9,-13 Q1,-19.5 11,-13.5",
    "raised": "M-9,-16 Q1,-23 11,-16",
    "bold": "M-10,-11.5 Q2,-18 12,-16",
    "stern": "M-11,-9 Q0,-14 12,-18.5",
    "worried": "M-9,-18 Q2,-17 11,-11.5",
}


def eye(x, y, side, color, lady, gaze, lids, brow, brow_color, skin):
    """The side is 1 for the one at the right, whose outer corner lies there."""
    parts = shape("M-9.5,2.5 Q-7.5,-8.5 1,-9 Q9.5,-8.5 10.5,-0.5 Q7.5,8.2 0,8.4 Q-7,8.2 -9.5,2.5 Z", "#fff", "none", 0)
    over = ""
    if lids:  # half closed: proud, sly or at ease
        over += shape("M-11,2 Q-8,-10 1,-10.5 Q10.5,-10 12,-1 Q1,-4.5 -11,2 Z", lids, "none", 0) + curve(
            "M-10.5,2.5 Q1,-4.5 11.5,-1", INK, 3.4
        )
    else:
        over += curve("M-10,2.5 Q-7.5,-9 1,-9.4 Q9.5,-9 11,-0.5", INK, 3.4)
    over += curve("M-6,7.6 Q0,9.8 7,6.4", skin[3], 1.5, 0.55)
    if lady:
        over += shape("M4,-10 Q11,-9 17,-12.5 Q15.5,-4.5 10.5,1.5 Q10,-5 4,-10 Z", INK, "none", 0)
    over += curve(BROWS[brow], brow_color, 3.4 if lady else 5.4)
    iris = (
        circle(gaze, -0.6, 7.2, color, INK, 1.4)
        + curve(f"M{gaze - 4.4},2.4 Q{gaze},6.4 {gaze + 4.4},2.4", "#fff", 2, 0.4)
        + circle(gaze, -0.8, 3.8, INK)
        + circle(gaze + 2.7, -3.6, 2.5, "#fff")
        + circle(gaze - 2.6, 2, 1.2, "#fff", opacity=0.8)
    )
    mirror = "" if side > 0 else " scale(-1 1)"
    return (
        f'<g transform="translate({x} {y}){mirror}">{parts}</g><g transform="translate({x} {y})">{iris}</g>'
        f'<g transform="translate({x} {y}){mirror}">{over}</g>'
    )


def mouth(kind, lips, x):
    """Its middle is at x."""
    if kind in ("grin", "laugh"):
        deep = 103 if kind == "grin" else 105
        body = (
            shape(f"M49,89.5 Q65,96 81,89.5 Q79,{deep} 65,{deep} Q51,{deep} 49,89.5 Z", "#7b1020", INK, 2.6)
            + f'<path d="M52,92 Q65,97 78,92 L76.5,{deep - 7.5} Q65,{deep - 4} 53.5,{deep - 7.5} Z" fill="#fff"/>'
        )
        body += curve("M46.5,90.5 Q47.5,87.5 50,87 M83.5,90.5 Q82.5,87.5 80,87", INK, 2, 0.6)
    elif kind == "lips":
        body = (
            shape("M54,91.5 Q60.5,88.6 65,91 Q69.5,88.6 76,91.5 Q65,95.8 54,91.5 Z", lips[1], lips[2], 1.6)
            + shape("M54,91.5 Q65,95.8 76,91.5 Q72,100 65,100 Q58,100 54,91.5 Z", lips[0], lips[2], 1.6)
            + ellipse(66, 96.9, 4.2, 1.3, "#fff", opacity=0.65)
            + curve("M52.5,90.4 L54,91.5 Q65,95.8 76,91.5 L77.5,90.4", lips[2], 2)
        )
    elif kind == "smirk":
        body = (
            curve("M53,94.5 Q66,99 78,90", INK, 3)
            + curve("M76,87.6 Q79.6,88 80.6,91.4", INK, 2, 0.7)
            + curve("M61,101.5 Q66,102.5 70,100.6", INK, 2, 0.25)
        )
    elif kind == "calm":
        body = curve("M54,94 Q65,96.5 76,94", INK, 3.2) + curve("M60,100 Q65,101.5 70,100", INK, 2, 0.35)
    else:
        body = (
            curve("M52,91 Q65,101.5 78,91", INK, 3)
            + curve("M50,91.6 Q51,90 53,89 M80,91.6 Q79,90 77,89", INK, 2, 0.7)
            + curve("M60,102 Q65,103.5 70,102", INK, 2, 0.3)
        )
    return f'<g transform="translate({x - 65} 0)">{body}</g>'


BEARDS = {
    "full": (
        "M31,62 Q35,80 47,83 Q56,79 65,83 Q74,79 83,83 Q95,80 99,62 Q106,96 90,114 Q78,126 65,127 Q52,126 40,114 Q24,96"
        " 31,62 Z"
    ),
    "long": (
        "M31,62 Q35,80 47,83 Q56,79 65,83 Q74,79 83,83 Q95,80 99,62 Q108,92 96,112 Q88,122 84,127 H46 Q42,122 34,112"
        " Q22,92 31,62 Z"
    ),
    "goatee": "M52,99 Q65,105 78,99 Q80,116 65,124 Q50,116 52,99 Z",
}


# ---- Hair: what lies behind the head, and what over the forehead. Lights follow the strands


def hair_styles():
    part = "M68,25 Q58,48 31,66 Q24,22 66,17 Q107,22 99,68 Q95,44 68,25 Z"
    curls = [(65 + 42 * math.cos(a), 54 + 41 * math.sin(a)) for a in (math.radians(d) for d in range(-210, 31, 24))]
    fringe = [(65 + 31 * math.cos(a), 50 + 27 * math.sin(a)) for a in (math.radians(d) for d in range(-170, 0, 27))]
    bubbles = lambda places, radius: "".join(
        f"M{x - radius:.1f},{y:.1f} a{radius},{radius} 0 1 0 {2 * radius},0 a{radius},{radius} 0 1 0 {-2 * radius},0 Z "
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


# ---- Clothes: what is worn on the shoulders, in three colours of cloth and an outline


def collar_line(color, width=3):
    return curve("M46,110 Q65,126 84,110", color, width)


def clothes(kind, edge):
    wide = "M4,127 Q5,110 42,105 L65,117 L88,105 Q125,110 126,127 Z"
    slim = "M10,127 Q13,113 45,108 L65,119 L85,108 Q117,113 120,127 Z"
    if kind == "gown":  # bare shoulders
        return shape(
            "M19,127 Q22,113 44,115 Q57,116 65,122 Q73,116 86,115 Q108,113 111,127 Z", "url(#cloth)", edge, 4
        ) + curve("M28,120.5 Q36,118 46,119.5", "#fff", 3, 0.5)
    if kind == "blouse":
        return (
            shape(slim, "url(#cloth)", edge, 4)
            + shape("M46,106 L65,120 L55,130 L36,114 Z M84,106 L65,120 L75,130 L94,114 Z", "#fff", edge, 3)
            + circle(65, 123, 4, "url(#gold)", edge, 2)
        )
    if kind == "dress":  # with puffed sleeves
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
    if kind in ("suit", "tails"):
        tie = (
            shape("M65,117 L52,110 V125 Z M65,117 L78,110 V125 Z", "url(#red)", INK, 2.6)
            + circle(65, 117.5, 3.6, "url(#red)", INK, 2.2)
            if kind == "tails"
            else shape("M60,113 H70 L72,119 L69,127 H61 L58,119 Z", "url(#red)", INK, 2.6)
        )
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
    if kind == "shirt":  # open, with a neckerchief
        return (
            shape(wide, "url(#cloth)", edge, 4)
            + shape(
                "M38,106 Q65,122 92,106 L94,114 Q80,122 70,124 L65,127 L60,124 Q50,122 36,114 Z",
                "url(#red)",
                "#5c000c",
                3,
            )
            + "".join(circle(x, y, 1.6, "#fff") for x, y in ((48, 115), (57, 119), (73, 119), (82, 115), (65, 125)))
        )
    if kind == "ermine":
        return (
            shape(wide, "url(#cloth)", edge, 4)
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
    if kind == "armour":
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
    if kind == "caped":  # a hero's
        return (
            shape("M4,127 Q4,104 36,103 L44,112 H86 L94,103 Q126,104 126,127 Z", "url(#red)", "#5c000c", 4)
            + shape("M24,127 Q24,114 44,108 Q65,122 86,108 Q106,114 106,127 Z", "url(#cloth)", edge, 4)
            + shape(star(65, 120, 8, 3.6), "url(#gold)", "#6b3300", 2)
        )
    if kind == "vest":  # bare chest below
        return shape(
            "M4,127 Q5,111 40,106 L52,127 Z M126,127 Q125,111 90,106 L78,127 Z", "url(#cloth)", edge, 4
        ) + curve("M40,107 L51,133 M90,107 L79,133", "url(#gold)", 4)
    if kind == "kimono":
        return (
            shape(slim, "url(#cloth)", edge, 4)
            + shape("M88,106 L58,127 H46 L80,103 Z", "#fff", edge, 2.6)
            + shape("M42,106 L76,127 H92 L50,103 Z", "url(#band)", edge, 3)
            + blossom(24, 121, 6, "#fff")
            + blossom(106, 120, 6, "#fff")
        )
    if kind == "shells":  # of a mermaid
        shell = shape("M20,126 Q14,108 34,106 Q58,104 62,120 Q62,127 54,127 H26 Z", "url(#cloth)", edge, 3.4) + curve(
            "M40,126 L28,111 M41,126 L41,108 M42,126 L54,111", edge, 2.4, 0.5
        )
        return both(shell)
    if kind == "cloak":  # with a stiff collar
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
    return shape(wide if kind == "tunic" else slim, "url(#cloth)", edge, 4) + collar_line("url(#gold)", 5)


# ---- Hats: what lies behind the head, what over it, and how much smaller the person stands below


def hats(kind, edge):
    if kind == "crown":
        return (
            "",
            (
                shape("M34,32 Q65,14 96,32 L92,20 Q65,6 38,20 Z", "url(#red)", "#5c000c", 3)
                + shape("M32,36 L25,4 L46,19 L65,-5 L84,19 L105,4 L98,36 Q65,24 32,36 Z", "url(#gold)", "#6b3300", 4)
                + ball(25, 3, 4.6, "redBall", "#5c000c", line=2.4)
                + ball(105, 3, 4.6, "redBall", "#5c000c", line=2.4)
                + ball(65, -6, 5.4, "redBall", "#5c000c", line=2.4)
                + curve("M34,30 Q65,18 96,30", "#fff6c0", 2.4, 0.9)
                + shape("M65,8 L71,16 L65,24 L59,16 Z", "url(#blue)", "#0b3f9c", 2.4)
                + circle(46, 25, 3.4, "url(#greenBall)", "#0a4d0c", 2)
                + circle(84, 25, 3.4, "url(#greenBall)", "#0a4d0c", 2)
            ),
            0.92,
        )
    if kind == "tiara":
        return (
            "",
            (
                shape(
                    "M36,33 Q65,14 94,33 L97,20 L84,21 L78,10 L70,14 L65,0 L60,14 L52,10 L46,21 L33,20 Z",
                    "url(#gold)",
                    "#6b3300",
                    3,
                )
                + shape("M65,7 L70,14 L65,21 L60,14 Z", "url(#blue)", "#0b3f9c", 2)
                + "".join(
                    circle(x, y, 2.6, "#fff", "#6b3300", 1.4) for x, y in ((46, 25), (55, 21), (75, 21), (84, 25))
                )
            ),
            0.97,
        )
    if kind == "witch":
        return (
            "",
            (
                shape("M24,36 Q42,12 48,-18 Q56,-42 94,-38 Q80,-30 82,-12 Q88,14 106,36 Z", "url(#hat)", edge, 4)
                + curve("M54,-20 Q46,6 36,24", "#fff", 4, 0.25)
                + shape("M28,28 Q65,16 102,28 L107,40 H22 Z", "url(#band)", edge, 3)
                + shape("M-6,42 Q18,28 65,28 Q112,28 136,42 Q112,60 65,52 Q18,60 -6,42 Z", "url(#hat)", edge, 4)
                + curve("M6,42 Q26,34 64,34", "#fff", 3, 0.3)
                + rounded(55, 14, 20, 17, 3, "none", "#5d2a04", 7)
                + rounded(55, 14, 20, 17, 3, "none", "#ffd84a", 3.6)
            ),
            0.76,
        )
    if kind == "tricorn":
        return (
            "",
            (
                shape("M30,34 Q34,-10 65,-10 Q96,-10 100,34 Z", "url(#hat)", edge, 4)
                + shape(
                    (
                        "M-8,24 Q16,28 30,10 Q48,26 65,26 Q82,26 100,10 Q114,28 138,24 Q126,54 96,47 Q65,37 34,47 Q4,54"
                        " -8,24 Z"
                    ),
                    "url(#hat)",
                    edge,
                    4,
                )
                + curve("M-4,27 Q18,32 31,15 Q48,31 65,31 Q82,31 99,15 Q112,32 127,27", "url(#gold)", 4)
                + skull(65, 4, 0.32)
            ),
            0.84,
        )
    if kind == "bandana":
        return (
            "",
            (
                shape("M98,44 Q116,40 126,50 Q116,56 108,54 Q118,66 112,74 Q100,66 96,52 Z", "url(#hat)", edge, 3.4)
                + shape("M29,56 Q20,12 65,9 Q110,12 101,56 Q65,36 29,56 Z", "url(#hat)", edge, 4)
                + "".join(
                    circle(x, y, 3.6, "#fff", opacity=0.95)
                    for x, y in ((42, 34), (56, 20), (65, 32), (78, 18), (88, 33))
                )
                + curve("M38,24 Q48,14 60,13", "#fff", 3, 0.4)
            ),
            0.98,
        )
    if kind == "cowboy":
        return (
            "",
            (
                shape("M29,38 Q30,0 46,-8 Q58,-2 65,-4 Q72,-2 84,-8 Q100,0 101,38 Z", "url(#hat)", edge, 4)
                + curve("M50,-4 Q58,6 65,20 Q72,6 80,-4", edge, 3, 0.45)
                + shape("M29,26 Q65,38 101,26 L102,40 H28 Z", "url(#band)", edge, 3)
                + shape(
                    "M-7,26 Q8,22 28,35 Q65,48 102,35 Q122,22 137,26 Q128,56 65,56 Q2,56 -7,26 Z", "url(#hat)", edge, 4
                )
                + curve("M1,31 Q10,30 26,40 Q46,48 62,49", "#fff", 3, 0.3)
                + shape(star(65, 30, 8, 3.6), "url(#gold)", "#6b3300", 2)
            ),
            0.84,
        )
    if kind == "top":
        return (
            "",
            (
                shape("M29,-18 Q65,-28 101,-18 Q94,8 99,38 H31 Q36,8 29,-18 Z", "url(#hat)", edge, 4)
                + curve("M41,-14 Q45,4 42,20", "#fff", 5, 0.28)
                + shape("M33,20 Q65,30 97,20 L99,36 H31 Z", "url(#band)", edge, 3)
                + shape(
                    "M8,40 Q12,28 32,34 Q65,44 98,34 Q118,28 122,40 Q110,54 65,54 Q20,54 8,40 Z", "url(#hat)", edge, 4
                )
                + curve("M16,41 Q36,49 60,49", "#fff", 3, 0.3)
            ),
            0.8,
        )
    if kind == "turban":
        return (
            "",
            (
                shape("M62,-2 Q54,-32 74,-44 Q92,-34 78,-4 Z", "url(#plume)", edge, 3)
                + curve("M71,-6 Q68,-24 75,-38", edge, 2, 0.5)
                + shape(
                    "M25,54 Q6,30 30,12 Q46,-8 70,-4 Q104,-4 110,22 Q116,40 105,54 Q96,38 65,30 Q34,38 25,54 Z",
                    "url(#hat)",
                    edge,
                    4,
                )
                + curve(
                    "M29,46 Q46,16 96,4 M22,32 Q36,10 70,0 M101,46 Q92,24 66,16 M108,32 Q100,18 84,10", edge, 2.6, 0.4
                )
                + curve("M36,22 Q48,8 62,5", "#fff", 4, 0.45)
                + ball(67, 16, 9, "redBall", "#5d2a04")
                + circle(67, 16, 10.5, "none", "url(#gold)", 3.4)
            ),
            0.74,
        )
    if kind == "veil":
        veil = "M65,-2 Q122,2 120,62 Q122,104 127,127 H-4 Q8,104 10,62 Q8,2 65,-2 Z"
        flowers = "".join(
            blossom(x, y, r) for x, y, r in ((36, 28, 8), (50, 18, 9), (65, 14, 10), (80, 18, 9), (94, 28, 8))
        )
        return (
            shape(veil, "#fff", "#b4a4d0", 3).replace("/>", ' fill-opacity="0.72"/>')
            + curve("M22,118 Q30,70 26,40 M108,118 Q100,70 104,40", "#c4b4e0", 3, 0.7),
            flowers,
            0.96,
        )
    if kind == "wreath":
        leaves = "".join(
            '<path d="M0,0 Q9,-9 18,0 Q9,9 0,0 Z"'
            f' transform="translate({65 + side * (34 - i * 8.5):.1f} {40 - i * 5.6:.1f})'
            f' rotate({(-52 if side > 0 else 232) + (i * 9 if side < 0 else -i * 9)})" fill="url(#leafs)"'
            f' stroke="{edge}" stroke-width="2.4" stroke-linejoin="round"/>'
            for side in (-1, 1)
            for i in range(4)
        )
        return "", leaves + circle(65, 18, 5, "url(#redBall)", "#5c000c", 2), 0.98
    if kind == "flowers":
        return (
            "",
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
    if kind == "horned":
        horn = shape("M32,28 Q2,34 -2,-4 Q-2,-14 6,-20 Q10,4 38,12 Z", "url(#ivory)", "#4a2c0c", 4) + curve(
            "M6,-8 Q10,14 32,20", "#fff", 3, 0.6
        )
        return (
            "",
            (
                both(horn)
                + shape("M27,50 Q20,2 65,0 Q110,2 103,50 Q65,34 27,50 Z", "url(#steel)", "#1c2640", 4)
                + shape("M58,2 H72 V44 Q65,52 58,44 Z", "url(#gold)", "#6b3300", 3)
                + shape("M26,52 Q24,42 28,38 Q65,22 102,38 Q106,42 104,52 Q65,36 26,52 Z", "url(#gold)", "#6b3300", 3)
                + curve("M38,24 Q44,12 54,8", "#fff", 4, 0.7)
            ),
            0.86,
        )
    if kind == "plumed":  # a knight's, with the visor up
        return (
            "",
            (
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
                + curve("M36,14 Q44,4 56,3", "#fff", 4, 0.8)
            ),
            0.8,
        )
    if kind == "captain":
        return (
            "",
            (
                shape("M18,20 Q24,-16 65,-18 Q106,-16 112,20 Q104,34 96,30 H34 Q26,34 18,20 Z", "#fff", "#3a4468", 4)
                + curve("M30,6 Q40,-8 58,-10", "#c8d4f0", 4)
                + shape("M30,24 Q65,10 100,24 V40 Q65,28 30,40 Z", "url(#hat)", edge, 3.4)
                + shape("M28,40 Q65,24 102,40 Q98,54 65,46 Q32,54 28,40 Z", "url(#hat)", edge, 3.4)
                + curve("M31,38 Q65,25 99,38", "url(#gold)", 3.4)
                + shape(star(65, 15, 12, 5.4), "url(#gold)", "#6b3300", 2.4)
            ),
            0.86,
        )
    if kind == "fedora":
        return (
            "",
            (
                shape("M28,38 Q30,4 44,-4 Q60,6 70,-2 Q92,-8 102,38 Z", "url(#hat)", edge, 4)
                + shape("M28,24 Q65,36 101,24 L102,40 H28 Z", "url(#band)", edge, 3)
                + shape(
                    "M2,42 Q20,26 32,34 Q65,44 98,34 Q114,24 130,36 Q116,58 65,55 Q16,58 2,42 Z", "url(#hat)", edge, 4
                )
                + curve("M10,43 Q30,48 58,49 M40,8 Q36,16 35,22", "#fff", 3, 0.3)
            ),
            0.87,
        )
    if kind == "chef":
        return (
            "",
            (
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
                + curve("M32,34 Q65,24 98,34", "#c4cce0", 5)
            ),
            0.74,
        )
    if kind == "hood":
        return (
            shape("M65,-6 Q120,-2 116,60 Q116,96 126,127 H4 Q14,96 14,60 Q10,-2 65,-6 Z", "url(#hat)", edge, 4),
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
        )
    if kind == "santa":
        return (
            "",
            (
                shape("M30,30 Q34,-14 72,-16 Q118,-14 122,36 Q110,22 98,16 L100,32 Z", "url(#red)", "#5c000c", 4)
                + circle(120, 42, 11, "#fff", "#7a7a9a", 3.4)
                + shape("M26,46 Q18,40 26,30 Q65,8 104,30 Q112,40 104,46 Q65,28 26,46 Z", "#fff", "#7a7a9a", 3.6)
                + curve("M44,6 Q54,-6 70,-8", "#fff", 4, 0.4)
            ),
            0.86,
        )
    if kind == "asp":  # of Egypt
        return (
            "",
            (
                shape("M28,50 Q22,10 65,6 Q108,10 102,50 L96,46 Q65,26 34,46 Z", "url(#gold)", "#6b3300", 4)
                + curve("M40,22 L36,42 M52,14 L48,33 M78,14 L82,33 M90,22 L94,42", "#1a5cb0", 5)
                + shape("M58,24 Q52,2 65,-8 Q78,2 72,24 Q65,18 58,24 Z", "url(#gold)", "#6b3300", 3)
                + circle(65, 5, 3.4, "url(#redBall)", "#5c000c", 1.6)
            ),
            0.94,
        )
    if kind == "bow":
        return (
            "",
            (
                shape("M28,44 Q32,13 65,13 Q98,13 102,44 L94,47 Q89,24 65,24 Q41,24 36,47 Z", "url(#hat)", edge, 3)
                + shape("M65,15 Q42,-6 38,9 Q40,25 65,19 Q90,25 92,9 Q88,-6 65,15 Z", "url(#hat)", edge, 3.4)
                + circle(65, 16, 5, "#fff", edge, 2.4)
            ),
            0.97,
        )
    if kind == "halo":
        return (
            "",
            ellipse(65, -3, 35, 10, "none", "#8a5a04", 11)
            + ellipse(65, -3, 35, 10, "none", "#ffe46a", 6)
            + curve("M38,-7 Q50,-13 66,-13", "#fff", 2.6),
            0.88,
        )
    if kind == "horns":
        return (
            "",
            both(
                shape("M34,36 Q14,24 20,-6 Q30,10 50,18 Z", "url(#red)", "#5c000c", 4)
                + curve("M25,8 Q26,20 36,27", "#fff", 3, 0.5)
            ),
            0.93,
        )
    if kind == "gnome":
        return (
            "",
            (
                shape("M28,44 Q34,-2 66,-38 Q80,-46 84,-32 Q100,6 102,44 Z", "url(#hat)", edge, 4)
                + curve("M46,10 Q54,-10 68,-24", "#fff", 5, 0.35)
                + shape("M25,52 Q18,42 27,36 Q65,16 103,36 Q112,42 105,52 Q65,32 25,52 Z", "url(#band)", edge, 4)
            ),
            0.78,
        )
    if kind == "buckled":  # of a leprechaun
        return (
            "",
            (
                shape("M34,-20 Q65,-28 96,-20 Q94,10 99,38 H31 Q36,10 34,-20 Z", "url(#hat)", edge, 4)
                + curve("M44,-14 Q46,2 43,12", "#fff", 5, 0.35)
                + shape("M34,14 Q65,24 96,14 L99,34 H31 Z", "url(#dark)", edge, 3)
                + shape(
                    "M4,40 Q10,28 32,34 Q65,44 98,34 Q120,28 126,40 Q110,54 65,54 Q20,54 4,40 Z", "url(#hat)", edge, 4
                )
                + rounded(53, 13, 24, 20, 3, "none", "#5d2a04", 8)
                + rounded(53, 13, 24, 20, 3, "none", "#ffd84a", 4)
                + "".join(
                    circle(94 + x, -4 + y, 6.4, "url(#leafs)", edge, 2.4)
                    for x, y in ((-5, -5), (5, -5), (-5, 5), (5, 5))
                )
            ),
            0.8,
        )
    if kind == "kabuto":  # of a samurai
        return (
            (
                shape(
                    "M18,44 Q2,70 4,98 Q20,104 32,96 L36,60 Z M112,44 Q128,70 126,98 Q110,104 98,96 L94,60 Z",
                    "url(#hat)",
                    edge,
                    4,
                )
                + curve("M13,66 L32,70 M9,82 L32,84 M117,66 L98,70 M121,82 L98,84", "#ffd24a", 4)
            ),
            (
                shape("M25,52 Q18,2 65,0 Q112,2 105,52 Q65,34 25,52 Z", "url(#hat)", edge, 4)
                + curve("M44,8 Q38,22 38,40 M65,2 V36 M86,8 Q92,22 92,40", "#ffd24a", 3, 0.8)
                + shape("M18,56 Q22,38 65,34 Q108,38 112,56 Q65,40 18,56 Z", "url(#gold)", "#6b3300", 3.6)
                + shape("M65,38 Q28,24 22,-24 Q40,6 65,12 Q90,6 108,-24 Q102,24 65,38 Z", "url(#gold)", "#6b3300", 4)
                + circle(65, 25, 7, "url(#redBall)", "#5c000c", 2.6)
            ),
            0.84,
        )
    if kind == "pins":  # of a geisha
        return (
            "",
            (
                curve("M22,-2 L62,14 M108,-2 L68,14", "#5d2a04", 8)
                + curve("M22,-2 L62,14 M108,-2 L68,14", "#ffd24a", 4)
                + circle(22, -2, 5.4, "url(#redBall)", "#5c000c", 2.4)
                + circle(108, -2, 5.4, "url(#redBall)", "#5c000c", 2.4)
                + blossom(98, 30, 12, "#ff9cc8")
                + blossom(86, 18, 8, "#ffffff")
                + curve("M100,42 V58 M108,38 V52", "#ff6a9c", 3)
            ),
            0.92,
        )
    if kind == "deerstalker":
        return (
            "",
            (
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
                + shape("M65,2 Q50,-12 46,-2 Q48,8 65,2 Q82,8 84,-2 Q80,-12 65,2 Z", "url(#band)", edge, 3)
            ),
            0.94,
        )
    if kind == "miner":  # with a lamp
        return (
            "",
            (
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
                + circle(65, 14, 9, "url(#bulbOn)", edge, 2)
            ),
            0.9,
        )
    if kind == "starfish":
        return (
            "",
            '<g transform="translate(94 28) rotate(14)">'
            + shape(star(0, 0, 17, 8.4), "#ffa04a", "#8c3404", 3.4)
            + circle(0, 0, 2.4, "#fff", opacity=0.9)
            + circle(0, -8, 1.8, "#fff", opacity=0.9)
            + "</g>"
            + circle(40, 27, 5, "#fff", "#8a7a9c", 2)
            + circle(50, 20, 4, "#fff", "#8a7a9c", 2),
            0.98,
        )
    return "", "", 1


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


def wings(*colors):
    wing = shape(
        "M58,96 Q20,108 -6,84 Q-14,64 4,60 Q-18,38 -8,14 Q8,-4 36,24 Q56,50 58,96 Z", "url(#wings)", "#8a4ab0", 3.4
    ) + curve("M52,88 Q26,56 8,24 M50,92 Q26,84 6,76", "#fff", 3, 0.8)
    return gradients(wings=colors or ("#ffffff", "#d8f4ff", "#ffb4ec")) + both(wing)


# ---- A person


def person(
    skin="fair",
    hair="long",
    color="brown",
    eyes="#3a8ae0",
    lady=True,
    face=None,
    brows="kind",
    mouth_="lips",
    lips=("#ff6a7a", "#d8304a", "#7b0c20"),
    lids=None,
    gaze=0,
    turn=0,
    tilt=0,
    wears="blouse",
    cloth=("#c8f0ff", "#4aa8f0", "#1a5cc0"),
    edge="#0c1c4a",
    hat=None,
    felt=("#7a6a9c", "#3a2a5c", "#160a2c"),
    band=("#ffd84a", "#c27a0a"),
    beard=None,
    moustache=False,
    earrings=None,
    necklace=None,
    blush=True,
    glasses=None,
    behind="",
    before="",
    ears=None,
    patch=False,
    old=False,
    size=1,
    body="",
):
    """The `turn` moves the features to a side, as if the head turned there; `tilt` leans the head by degrees. `behind`
    and `before` are more to draw, below and above all. Ears may be "pointed". Who `wears` nothing is a head alone;
    figures.py draws the whole `body` below the head."""
    tones, locks = SKIN[skin], HAIR[color]
    outline = tones[3]
    back, front, back_lights, front_lights = hair_styles()[hair]
    hat_back, hat_front, below = hats(hat, edge)
    if not body:  # which has room above
        size *= below * (0.93 if hair == "bun" and hat in (None, "veil") else 1)  # it stands high
    face = FACES[face or ("soft" if lady else "strong")]
    middle = 65 + 3 * turn
    neck = (
        "M53,92 H77 Q77,106 88,109 Q110,112 116,127 H14 Q20,112 42,109 Q53,106 53,92 Z"
        if lady
        else "M47,92 H83 Q83,104 92,106 Q118,110 124,127 H6 Q12,110 38,106 Q47,104 47,92 Z"
    )
    ear = (
        shape("M34,60 Q20,50 8,40 Q10,66 22,78 Q30,84 36,78 Z", "url(#skin)", outline, 3.6)
        + curve("M17,52 Q22,64 30,70", outline, 2, 0.5)
        if ears == "pointed"
        else ellipse(32, 70, 7.5, 10, "url(#skin)", outline, 3.6) + curve("M29,66 Q33,69 31,75", outline, 2, 0.5)
    )
    brow_color = locks[2] if color != "white" else locks[2]
    eyes_ = ""
    for side in (-1, 1):
        x = middle + side * (15.5 if lady else 15) - (turn if side * turn > 0 else 0)
        if patch and side > 0:
            eyes_ += (
                curve("M30,50 L100,62", INK, 3.4)
                + shape(
                    f"M{x - 12},58 Q{x},53 {x + 12},61 Q{x + 12},78 {x},80 Q{x - 11},77 {x - 12},58 Z",
                    "#2c2438",
                    INK,
                    3,
                )
                + curve(f"M{x - 6},62 Q{x},59 {x + 5},62", "#fff", 2, 0.4)
            )
        else:
            eyes_ += eye(
                x,
                69,
                side,
                eyes,
                lady,
                gaze,
                lids and tones[1],
                brows if isinstance(brows, str) else brows[side > 0],
                brow_color,
                tones,
            )
    nose = (
        curve(f"M{middle - 3 + turn},83 Q{middle + 1 + turn},87 {middle + 5 + turn},83", outline, 2.6, 0.85)
        + ellipse(middle + 1 + turn, 79.5, 2.6, 2.2, "#fff", opacity=0.5)
        if lady
        else shape(
            (
                f"M{middle - 1 + turn},70 Q{middle - 9 + turn},84 {middle - 6 + turn},87 Q{middle + turn},91"
                f" {middle + 7 + turn},87 Q{middle + 10 + turn},82 {middle + 3 + turn},72 Z"
            ),
            tones[1],
            "none",
            0,
        )
        + curve(
            (
                f"M{middle - 7 + turn},83 Q{middle - 8 + turn},88 {middle - 2 + turn},88 Q{middle + 2 + turn},89.5"
                f" {middle + 6 + turn},87.5 Q{middle + 9 + turn},85 {middle + 6 + turn},80"
            ),
            outline,
            2.8,
        )
        + ellipse(middle + 1 + turn, 81, 3.4, 2.8, "#fff", opacity=0.45)
    )
    cheeks = (
        "".join(ellipse(middle + side * 22, 84, 7, 5, "#ff5a5a", opacity=0.34) for side in (-1, 1)) if blush else ""
    )
    wrinkles = (
        curve(
            (
                f"M{middle - 9},51 Q{middle},48 {middle + 9},51 M{middle - 26},78 Q{middle - 22},81 {middle - 18},80"
                f" M{middle + 26},78 Q{middle + 22},81 {middle + 18},80"
            ),
            outline,
            2,
            0.45,
        )
        if old
        else ""
    )
    hairy = ""
    if beard:
        hairy += shape(BEARDS[beard], "url(#hair)", locks[3], 3.8) + curve(
            "M44,96 Q48,110 56,118 M86,96 Q82,110 74,118 M65,106 V121", locks[0], 2.6, 0.55 if beard != "goatee" else 0
        )
        if beard != "goatee":
            hairy += (
                shape(
                    (
                        f"M{middle - 13},90 Q{middle},88 {middle + 13},90 Q{middle + 9},101 {middle},101"
                        f" Q{middle - 9},101 {middle - 13},90 Z"
                    ),
                    "#8a2030",
                    INK,
                    2.4,
                )
                + f'<path d="M{middle - 10},91.5 Q{middle},90 {middle + 10},91.5 L{middle + 8},95 H{middle - 8} Z"'
                ' fill="#fff"/>'
            )
    if moustache:
        long = (
            "M65,86 Q52,80 42,88 Q36,95 24,89 Q32,105 50,100 Q61,98 65,92 Q69,98 80,100 Q98,105 106,89 Q94,95 88,88"
            " Q78,80 65,86 Z"
        )
        hairy += (
            f'<g transform="translate({middle - 65} 0)">'
            + shape(
                (
                    long
                    if moustache == "long"
                    else (
                        "M65,86 Q54,82 46,90 Q42,96 36,95 Q44,102 56,98 Q63,96 65,92 Q67,96 74,98 Q86,102 94,95 Q88,96"
                        " 84,90 Q76,82 65,86 Z"
                    )
                ),
                "url(#hair)",
                locks[3],
                3,
            )
            + curve("M48,92 Q54,88 61,90 M82,92 Q76,88 69,90", locks[0], 2, 0.6)
            + "</g>"
        )
    lenses = ""
    if glasses:
        lenses = "".join(
            circle(middle + side * 15.5, 69, 14, "#d5fbff", glasses, 3.6).replace("/>", ' fill-opacity="0.22"/>')
            for side in (-1, 1)
        ) + curve(f"M{middle - 2},67 Q{middle},64 {middle + 2},67", glasses, 3.4)
    beads = ""
    if necklace == "pearls":
        beads = "".join(
            circle(round(65 + 24 * math.cos(a), 1), round(103 + 15 * math.sin(a), 1), 3.6, "#fff", "#8a7a9c", 1.6)
            for a in (math.radians(d) for d in range(10, 171, 20))
        )
    elif necklace:
        beads = (
            curve("M44,108 Q65,128 86,108", "#6b3300", 6.5)
            + curve("M44,108 Q65,128 86,108", "#ffd84a", 3.6)
            + ball(65, 121, 6, necklace, "#5d2a04", line=2.4)
        )
    rings = (
        "".join(circle(x, 84, 4.4, "url(#gold)" if earrings == "gold" else "#fff", "#5d2a04", 2) for x in (31, 99))
        if earrings
        else ""
    )
    shadow = (
        f'<clipPath id="inside"><path d="{face}"/></clipPath><g clip-path="url(#inside)">'
        + (f'<path d="{front}" fill="{outline}" opacity="0.28" transform="translate(1 6)"/>' if front else "")
        + f'<path d="M104,30 Q96,92 60,110 H110 Z" fill="{tones[2]}" opacity="0.4"/>'
        + ellipse(50, 50, 12, 8, "#fff", opacity=0.3)
        + cheeks
        + "</g>"
    )
    if lady and not ears and hair in ("long", "wavy", "bob", "curly"):
        ear = ""
    head = (
        both(ear)
        + rings
        + f'<path d="{face}" fill="url(#skin)" stroke="{outline}" stroke-width="4"/>'
        + shadow
        + wrinkles
        + (mouth(mouth_, lips, middle) if beard not in ("full", "long") else "")
        + nose
        + hairy
        + eyes_
        + lenses
        + (
            f'<path d="{front}" fill="url(#hair)" stroke="{locks[3]}" stroke-width="3.6" stroke-linejoin="round"/>'
            + curve(front_lights, locks[0], 3, 0.75)
            if front
            else ""
        )
        + hat_front
    )
    behind_head = hat_back + (
        f'<path d="{back}" fill="url(#hair)" stroke="{locks[3]}" stroke-width="4" stroke-linejoin="round"/>'
        + (curve(back_lights, locks[0], 4, 0.5) if back_lights else "")
        if back
        else ""
    )
    lean = f'transform="rotate({tilt} 65 104)"'
    colors = gradients(
        skin=tones[:3],
        hair=locks[:3],
        cloth=cloth,
        hat=felt,
        band=band,
        lining=("#ff6a5c", "#c0142a", "#5c0010"),
        steel=("#ffffff", "#c4d0e8", "#6a7a9e", "#a4b2d0"),
        plume=("#ffffff", "#ffc2e4", "#e0559c"),
        ivory=("#fffdf0", "#f0dcae", "#b08a4c"),
        leafs=("#d8ff8c", "#5cb82c", "#1c6a14"),
    )
    shoulders = (body and body + beads) or (
        (
            shape(neck, "url(#skin)", outline, 4)
            + f'<path d="M54,104 Q65,112 76,104 Q74,116 65,118 Q56,116 54,104 Z" fill="{outline}" opacity="0.3"/>'
            + clothes(wears, edge)
            + beads
        )
        if wears
        else ""
    )
    body = behind + f"<g {lean}>{behind_head}</g>" + shoulders + f"<g {lean}>{head}</g>" + before
    return alone(
        colors
        + symbol(f'<g transform="translate({65 - 65 * size:.1f} {127 - 127 * size:.1f}) scale({size})">{body}</g>')
    )


# ---- Characters


def lady(draw=person):
    return draw(
        hair="wavy",
        color="brown",
        eyes="#2f9c5c",
        wears="gown",
        cloth=("#ff9a9a", "#e0243c", "#7b0016"),
        edge="#4a0410",
        necklace="pearls",
        earrings="pearl",
        turn=0.6,
        tilt=-4,
    )


def gentleman(draw=person):
    return draw(
        lady=False,
        hair="short",
        color="brown",
        eyes="#6a4a2c",
        wears="tails",
        cloth=("#5a5a80", "#26264a", "#0c0c22"),
        edge="#05050f",
        mouth_="smirk",
        moustache=True,
        hat="top",
        felt=("#5a5a80", "#26264a", "#0c0c22"),
        band=("#ff6a5c", "#a0101c"),
        brows=("kind", "raised"),
        turn=-0.6,
    )


def hero(draw=person):
    return draw(
        lady=False,
        skin="tanned",
        hair="quiff",
        color="black",
        eyes="#2a8ae0",
        wears="caped",
        cloth=("#8cd0ff", "#2a7ae0", "#0c2c8c"),
        mouth_="grin",
        brows="bold",
        turn=0.6,
        tilt=3,
    )


def heroine(draw=person):
    return draw(
        hair="tail",
        color="red",
        eyes="#35a51f",
        wears="caped",
        cloth=("#d8a8ff", "#8a3ae0", "#3a0a8c"),
        brows="bold",
        mouth_="smirk",
        turn=-0.6,
        tilt=-3,
    )


def witch(draw=person):
    return draw(
        skin="green",
        hair="long",
        color="violet",
        eyes="#e0a01a",
        wears="cloak",
        cloth=("#6a5a9c", "#2c1a5c", "#100624"),
        edge="#0a0418",
        hat="witch",
        felt=("#8a6ac8", "#40207c", "#180838"),
        band=("#ffb45c", "#d8541a"),
        lips=("#c04ae0", "#7a1ab0", "#380458"),
        lids="sly",
        brows="stern",
        mouth_="smirk",
        turn=0.6,
    )


def pirate(draw=person):
    return draw(
        lady=False,
        skin="tanned",
        hair="flowing",
        color="brown",
        eyes="#3a2a1c",
        wears="tunic",
        cloth=("#ff8a7a", "#c8202c", "#6b0410"),
        edge="#2c0408",
        hat="tricorn",
        felt=("#5c4c6c", "#2c2038", "#100814"),
        beard="full",
        moustache=True,
        patch=True,
        brows="bold",
        earrings="gold",
    )


def pirate_lady(draw=person):
    return draw(
        skin="tanned",
        hair="wavy",
        color="red",
        eyes="#2a9ca0",
        wears="blouse",
        cloth=("#6a5a7c", "#342444", "#140a1c"),
        edge="#140a1c",
        hat="bandana",
        felt=("#ff8a7a", "#e0202c", "#80040e"),
        earrings="gold",
        mouth_="smirk",
        brows=("kind", "raised"),
        turn=0.6,
        tilt=4,
    )


def cowboy(draw=person):
    return draw(
        lady=False,
        skin="tanned",
        hair="short",
        color="golden",
        eyes="#3a8ae0",
        wears="shirt",
        cloth=("#a8d4ff", "#4a84d0", "#1c3c8c"),
        hat="cowboy",
        felt=("#e0a868", "#a0602c", "#5a2c0e"),
        edge="#34160a",
        band=("#7a2c14", "#3c1006"),
        mouth_="smirk",
        brows="bold",
        turn=-0.6,
        tilt=-3,
    )


def cowgirl(draw=person):
    return draw(
        hair="braids",
        color="blond",
        eyes="#2a8ae0",
        wears="shirt",
        cloth=("#ffd0e4", "#f06aa8", "#a81c5c"),
        hat="cowboy",
        felt=("#ffe8c0", "#dca868", "#94602c"),
        edge="#4a2208",
        band=("#ff7ab0", "#c02468"),
        mouth_="grin",
        turn=0.6,
        tilt=3,
    )


def bride(draw=person):
    return draw(
        hair="bun",
        color="golden",
        eyes="#3a9ce0",
        wears="gown",
        cloth=("#ffffff", "#f4ecff", "#c8b8e0"),
        edge="#6a5a8c",
        hat="veil",
        necklace="pearls",
        earrings="pearl",
        turn=0.5,
        tilt=-4,
    )


def groom(draw=person):
    return draw(
        lady=False,
        hair="slick",
        color="brown",
        eyes="#5a7a3c",
        wears="tails",
        cloth=("#7a7a9c", "#34345c", "#121230"),
        edge="#08081c",
        mouth_="smile",
        turn=-0.5,
        tilt=3,
    )


def king(draw=person):
    return draw(
        lady=False,
        hair="flowing",
        color="white",
        eyes="#3a7ad0",
        wears="ermine",
        cloth=("#ff8a7a", "#d01c2c", "#6b0010"),
        edge="#4a0008",
        hat="crown",
        beard="full",
        moustache="long",
        brows="kind",
    )


def queen(draw=person):
    return draw(
        hair="bun",
        color="red",
        eyes="#35a55c",
        wears="ermine",
        cloth=("#d8a0ff", "#8a2ad0", "#3c0a70"),
        edge="#28044c",
        hat="crown",
        necklace="greenBall",
        earrings="gold",
        lids="proud",
        brows="raised",
        turn=0.5,
    )


def princess(draw=person):
    return draw(
        hair="long",
        color="blond",
        eyes="#4a7ae0",
        wears="dress",
        cloth=("#ffd8f0", "#ff8cc8", "#c83a8c"),
        edge="#6b0a40",
        hat="tiara",
        necklace="blue",
        mouth_="lips",
        turn=-0.5,
        tilt=4,
    )


def prince(draw=person):
    return draw(
        lady=False,
        hair="flowing",
        color="golden",
        eyes="#2a8ae0",
        wears="tunic",
        cloth=("#a8ecff", "#3a9ce0", "#104a9c"),
        hat="tiara",
        mouth_="smile",
        turn=0.5,
        tilt=-3,
    )


def genie(draw=person):
    return draw(
        lady=False,
        skin="blue",
        hair="bald",
        color="black",
        eyes="#e08a1a",
        wears="vest",
        cloth=("#e0a0ff", "#9a30e0", "#48088c"),
        edge="#24044c",
        hat="turban",
        felt=("#ffffff", "#ffe4a8", "#e0a04a"),
        beard="goatee",
        mouth_="grin",
        earrings="gold",
        brows=("bold", "raised"),
        ears="pointed",
    )


def fairy(draw=person):
    return draw(
        hair="bob",
        color="pink",
        eyes="#9b4ae0",
        wears="gown",
        cloth=("#e4ffc0", "#8cdc4a", "#3c9a24"),
        edge="#14500c",
        hat="flowers",
        behind=wings(),
        ears="pointed",
        size=0.87,
        mouth_="lips",
        lips=("#ff8cc4", "#e0408c", "#8c1050"),
        turn=0.6,
        tilt=5,
    )


def wizard(draw=person):
    return draw(
        lady=False,
        hair="flowing",
        color="white",
        eyes="#5a4ae0",
        wears="cloak",
        cloth=("#8a9cff", "#3a40d0", "#14146c"),
        edge="#0a0a3c",
        hat="witch",
        felt=("#8a9cff", "#3a40d0", "#14146c"),
        beard="long",
        moustache="long",
        old=True,
    )


def knight(draw=person):
    return draw(
        lady=False,
        hair="bald",
        color="golden",
        eyes="#3a8ae0",
        wears="armour",
        hat="plumed",
        mouth_="smirk",
        brows="bold",
        turn=0.5,
    )


def viking(draw=person):
    return draw(
        lady=False,
        skin="rosy",
        hair="flowing",
        color="red",
        eyes="#2a9cc0",
        wears="ermine",
        cloth=("#c98850", "#84461e", "#47200c"),
        edge="#220c04",
        hat="horned",
        beard="long",
        moustache="long",
        brows="bold",
    )


def captain(draw=person):
    return draw(
        lady=False,
        skin="rosy",
        hair="short",
        color="white",
        eyes="#2a7ac0",
        wears="suit",
        cloth=("#6a84c8", "#24387c", "#0a143c"),
        edge="#060c28",
        hat="captain",
        felt=("#4a5c9c", "#1c2c60", "#0a1030"),
        beard="full",
        moustache=True,
        old=True,
    )


def adventurer(draw=person):
    return draw(
        lady=False,
        skin="tanned",
        hair="short",
        color="brown",
        eyes="#6a8a3c",
        wears="shirt",
        cloth=("#f0dcb0", "#c8a468", "#84602c"),
        edge="#3c2408",
        hat="fedora",
        felt=("#c0885a", "#7c4c28", "#40220e"),
        band=("#4a2c14", "#241206"),
        mouth_="grin",
        brows=("kind", "raised"),
        turn=0.6,
        tilt=-4,
    )


def explorer(draw=person):
    return draw(
        hair="tail",
        color="brown",
        eyes="#5a9c3c",
        wears="shirt",
        cloth=("#e0f0b0", "#9cb45c", "#54702c"),
        edge="#243408",
        hat="fedora",
        felt=("#f0dcb0", "#c8a468", "#84602c"),
        band=("#7c4c28", "#40220e"),
        mouth_="smile",
        turn=-0.6,
        tilt=4,
    )


def pharaoh_queen(draw=person):
    return draw(
        skin="tanned",
        hair="bob",
        color="black",
        eyes="#2a9c6a",
        wears="tunic",
        cloth=("#ffffff", "#f0e4c8", "#c0a470"),
        edge="#5c4010",
        hat="asp",
        necklace="blue",
        earrings="gold",
        lids="proud",
        lips=("#e0604a", "#a82c1c", "#540c04"),
    )


def vampire(draw=person):
    return draw(
        lady=False,
        skin="pale",
        hair="slick",
        color="black",
        eyes="#e0202c",
        wears="cloak",
        cloth=("#4a4060", "#1c1430", "#08040f"),
        edge="#05020a",
        face="long",
        brows="stern",
        mouth_="smirk",
        lids="sly",
        ears="pointed",
        blush=False,
        before=(
            '<path d="M58,96.5 l2.6,7 l3,-6.2 Z M69,96.6 l2.6,6.4 l3,-7.6 Z" fill="#fff" stroke="#24101c"'
            ' stroke-width="1.4"/>'
        ),
    )


def fortune_teller(draw=person):
    return draw(
        skin="brown",
        hair="curly",
        color="black",
        eyes="#9b5ae0",
        wears="gown",
        cloth=("#ffb45c", "#e0601a", "#84240a"),
        edge="#3c0c04",
        hat="bandana",
        felt=("#c88cff", "#7a2ac8", "#340a64"),
        earrings="gold",
        necklace="purpleBall",
        lids="sly",
        lips=("#e0506a", "#a01c3c", "#50081c"),
        turn=0.5,
        tilt=-4,
    )


def chef(draw=person):
    return draw(
        lady=False,
        skin="rosy",
        face="round",
        hair="fringe",
        color="brown",
        eyes="#5a3a1c",
        wears="blouse",
        cloth=("#ffffff", "#f0f0fa", "#c0c4dc"),
        edge="#5a6484",
        hat="chef",
        moustache="long",
        mouth_="smile",
    )


def santa(draw=person):
    return draw(
        lady=False,
        skin="rosy",
        face="round",
        hair="flowing",
        color="white",
        eyes="#2a7ac0",
        wears="ermine",
        cloth=("#ff8a7a", "#e0202c", "#80040e"),
        edge="#4a0008",
        hat="santa",
        beard="long",
        moustache="long",
        old=True,
    )


def grandmother(draw=person):
    return draw(
        hair="bun",
        color="white",
        eyes="#4a8ac0",
        face="round",
        wears="blouse",
        cloth=("#e0c8ff", "#a07ad8", "#5a3c94"),
        edge="#2a1450",
        glasses="#a8641a",
        mouth_="smile",
        old=True,
        tilt=-3,
    )


def riding_hood(draw=person):
    return draw(
        hair="braids",
        color="brown",
        eyes="#6a4a2c",
        wears="blouse",
        cloth=("#ffffff", "#f0e4f0", "#c0a8c8"),
        edge="#5c2c4a",
        hat="hood",
        felt=("#ff7a6a", "#e0202c", "#80040e"),
        mouth_="smile",
        turn=0.5,
        tilt=4,
    )


def elf(draw=person):
    return draw(
        lady=False,
        hair="long",
        color="blond",
        eyes="#35a55c",
        face="long",
        wears="tunic",
        cloth=("#c0f08c", "#5cac3c", "#246c1c"),
        edge="#0a3408",
        hat="wreath",
        ears="pointed",
        mouth_="calm",
        brows="bold",
        turn=-0.5,
    )


def leprechaun(draw=person):
    return draw(
        lady=False,
        skin="rosy",
        hair="curly",
        color="red",
        eyes="#2c9c3c",
        wears="tails",
        cloth=("#a8f07a", "#2c9c3c", "#0c4c20"),
        edge="#062c10",
        hat="buckled",
        felt=("#a8f07a", "#2c9c3c", "#0c4c20"),
        beard="full",
        brows=("kind", "raised"),
        face="round",
    )


def sheriff(draw=person):
    return draw(
        lady=False,
        skin="tanned",
        hair="short",
        color="brown",
        eyes="#4a7a9c",
        wears="vest",
        cloth=("#b8785c", "#6c3c24", "#34180c"),
        edge="#1c0c04",
        hat="cowboy",
        felt=("#8c84a0", "#4a4460", "#201c30"),
        band=("#ffd84a", "#c27a0a"),
        moustache="long",
        brows="stern",
        before=shape(star(106, 112, 11, 5), "url(#gold)", "#6b3300", 2.6),
    )


def samurai(draw=person):
    return draw(
        lady=False,
        skin="tanned",
        hair="slick",
        color="black",
        eyes="#5a2c14",
        wears="armour",
        hat="kabuto",
        felt=("#ff7a6a", "#c0182c", "#5c0410"),
        edge="#2c0408",
        brows="stern",
        mouth_="calm",
        blush=False,
        beard="goatee",
    )


def geisha(draw=person):
    return draw(
        skin="pale",
        hair="bun",
        color="black",
        eyes="#4a2c2c",
        wears="kimono",
        cloth=("#ff9ac0", "#d82c6c", "#7c0c3c"),
        band=("#ffe27a", "#d8941c"),
        edge="#4a0424",
        hat="pins",
        lids="calm",
        lips=("#ff4a5a", "#c80c28", "#5c0010"),
        turn=0.4,
        tilt=4,
    )


def angel(draw=person):
    return draw(
        hair="wavy",
        color="blond",
        eyes="#3a9cf0",
        wears="gown",
        cloth=("#ffffff", "#f0f4ff", "#b4c4e8"),
        edge="#4a5c8c",
        hat="halo",
        behind=wings("#ffffff", "#f0f6ff", "#b8ccf0"),
        size=0.94,
        turn=-0.4,
        tilt=-4,
    )


def devil(draw=person):
    return draw(
        skin="rosy",
        hair="long",
        color="black",
        eyes="#e0402c",
        wears="gown",
        cloth=("#ff8a7a", "#e0182c", "#74000f"),
        edge="#3c0008",
        hat="horns",
        lids="sly",
        brows="stern",
        lips=("#ff3a4a", "#b80820", "#4a0008"),
        necklace="redBall",
        turn=0.5,
        tilt=3,
    )


def cupid(draw=person):
    return draw(
        lady=False,
        skin="rosy",
        face="round",
        hair="curly",
        color="golden",
        eyes="#3a8ae0",
        wears="vest",
        cloth=("#ffffff", "#ffe4f0", "#e8a0c0"),
        edge="#8c3c64",
        behind=wings("#ffffff", "#fff0f8", "#ffb8d8"),
        mouth_="grin",
        brows="raised",
        size=0.85,
    )


def dwarf(draw=person):
    return draw(
        lady=False,
        skin="rosy",
        face="round",
        hair="fringe",
        color="brown",
        eyes="#3a7a9c",
        wears="tunic",
        cloth=("#a8d0ff", "#3c74c0", "#14346c"),
        edge="#081c3c",
        hat="gnome",
        felt=("#ff8a7a", "#d81c2c", "#780410"),
        band=("#ffffff", "#d8dcec"),
        beard="long",
        moustache="long",
        brows="kind",
    )


def mermaid(draw=person):
    return draw(
        hair="wavy",
        color="red",
        eyes="#1ca89c",
        wears="shells",
        cloth=("#f0c8ff", "#b05ce0", "#5c1c94"),
        edge="#300a54",
        hat="starfish",
        necklace="pearls",
        turn=-0.5,
        tilt=-4,
    )


def detective(draw=person):
    return draw(
        lady=False,
        hair="short",
        color="brown",
        eyes="#5a6a3c",
        face="long",
        wears="suit",
        cloth=("#d8b484", "#94683c", "#4c301a"),
        edge="#24140a",
        hat="deerstalker",
        felt=("#e0bc8c", "#a4764a", "#5c3c20"),
        band=("#8c4c2c", "#4a2414"),
        mouth_="smirk",
        brows=("stern", "raised"),
        turn=0.6,
    )
