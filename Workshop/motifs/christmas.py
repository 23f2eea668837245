"""Christmas."""
from draw import at, bell, rounded, shape, star, symbol
from motifs import both, circle, curve
from sheets import alone, gradients

INK = "#3a0810"


# ---- Parts


def snow(path):
    return shape(path, "url(#snow)", "#5c84b8", 3)


SNOW = gradients(snow=("#ffffff", "#f4faff", "#c0dcf8"))


def red_hat(x, y, scale, turn=0):
    """Its fur lies at the place."""
    body = (
        gradients(felt=("#ff8a7a", "#e0202c", "#8c0410"))
        + shape("M-34,-4 Q-30,-44 6,-46 Q40,-44 46,-10 Q34,-24 24,-22 L32,-4 Z", "url(#felt)", INK, 4)
        + rounded(-42, -9, 80, 18, 9, "#fff", INK, 3.6)
        + circle(46, -8, 11, "#fff", INK, 3.6)
    )
    return f'<g transform="translate({x} {y}) rotate({turn}) scale({scale})">{alone(body)}</g>'


def holly(x, y, scale=1.0):
    leaf = shape(
        "M0,0 Q8,-14 18,-12 Q22,-22 34,-18 Q42,-22 50,-12 Q42,-8 42,0 Q32,0 28,8 Q18,4 14,10 Q6,8 0,0 Z",
        "url(#leaf)",
        "#04300c",
        3.4,
    ) + curve("M4,-1 L40,-10", "#c8ff9a", 2, 0.7)
    return (
        f'<g transform="translate({x} {y}) scale({scale})">'
        + alone(
            gradients(leaf=("#8af06a", "#1c9c3c", "#04541c"))
            + f'{leaf}<g transform="scale(-1 1)">{leaf}</g>'
            + "".join(
                circle(a, b, 8, "#f0202c", "#5c0008", 3) + circle(a - 2, b - 3, 2.4, "#fff")
                for a, b in ((-7, 2), (8, 3), (0, -9))
            )
        )
        + "</g>"
    )


# ---- Motifs, each in a box of 130 × 130


def gingerbread():
    """A man with a bow tie."""
    icing = "M36,60 Q28,56 24,64 M94,60 Q102,56 106,64 M43,108 Q50,114 56,108 M74,108 Q80,114 87,108"
    return gradients(dough=("#f0b06a", "#c0743a", "#7c4014")) + symbol(
        shape(
            (
                "M65,6 Q90,6 91,30 Q91,42 84,49 Q104,46 116,54 Q126,64 114,74 Q102,78 88,74 Q86,86 94,104 Q98,124"
                " 82,124 Q70,122 65,100 Q60,122 48,124 Q32,124 36,104 Q44,86 42,74 Q28,78 16,74 Q4,64 14,54 Q26,46"
                " 46,49 Q39,42 39,30 Q40,6 65,6 Z"
            ),
            "url(#dough)",
            "#4a200a",
            5,
        )
        + curve(icing, "#fff", 4.4)
        + both(circle(55, 26, 4.6, "#2a1004"))
        + curve("M54,36 Q65,46 76,36", "#fff", 4)
        + both(shape("M65,55 L46,46 V66 Z", "url(#red)", INK, 3))
        + circle(65, 56, 5.6, "#ff5a5a", INK, 3)
        + circle(65, 76, 5.4, "#4ae06a", "#0b4d0c", 2.4)
        + circle(65, 92, 5.4, "#ffd84a", "#6b3300", 2.4)
        + both(circle(50, 33, 4, "#ff8a7a", opacity=0.6))
    )


def bells():
    return symbol(
        at(40, 72, 0.62, f'<g transform="rotate(18 65 65)">{bell()}</g>')
        + at(90, 72, 0.62, f'<g transform="rotate(-18 65 65)">{bell()}</g>')
        + both(shape("M65,28 Q36,4 20,16 Q14,36 65,30 Z M63,30 L44,58 L58,54 L66,34 Z", "url(#red)", INK, 4))
        + circle(65, 29, 9, "url(#redBall)", INK, 4)
    )


def cane(turn, x=65):
    path = "M0,56 V-20 Q0,-48 26,-48 Q50,-48 50,-22"
    stripes = "".join(curve(f"M-8,{y + 8} L8,{y - 6}", "#e8202c", 9) for y in (46, 26, 6, -14)) + curve(
        "M1,-42 L18,-34 M22,-56 L28,-38 M44,-50 L38,-32 M58,-28 L42,-24", "#e8202c", 9
    )
    clip = (
        '<clipPath id="stick"><path d="M-8,56 V-20 Q-8,-56 26,-56 Q58,-56 58,-22 H42 Q42,-40 26,-40 Q8,-40 8,-20'
        ' V56 Z"/></clipPath>'
    )
    return (
        f'<g transform="translate({x} 66) rotate({turn})">'
        + alone(
            clip
            + curve(path, INK, 23)
            + curve(path, "#fff", 16)
            + f'<g clip-path="url(#stick)">{stripes}</g>'
            + curve("M-3,50 V-20 Q-3,-50 26,-51", "#fff", 3.4, 0.6)
        )
        + "</g>"
    )


def candy_canes():
    return symbol(f'<g transform="translate(130 0) scale(-1 1)">{cane(24, 44)}</g>' + cane(24, 44) + holly(65, 84, 0.9))


def flake():
    """For free spins: a bauble with a crystal of ice."""
    arms = "".join(
        f'<g transform="rotate({i * 60} 65 72)">'
        + curve("M65,72 V38 M65,50 l-8,-7 M65,50 l8,-7 M65,60 l-7,-6 M65,60 l7,-6", "#fff", 4.6)
        + "</g>"
        for i in range(6)
    )
    return gradients(glass=("#d8f4ff", "#3c9cf0", "#0c2c8c")) + symbol(
        rounded(54, 12, 22, 18, 4, "url(#gold)", "#6b3300", 4)
        + circle(65, 9, 8, "none", "#6b3300", 6)
        + circle(65, 9, 8, "none", "#ffd84a", 3)
        + circle(65, 74, 50, "url(#glass)", "#04144c", 5)
        + arms
        + curve("M30,62 Q36,40 56,32", "#fff", 5, 0.7)
    )


# ---- For scenes

TREE = (
    "M65,14 Q78,44 102,62 Q92,68 84,66 Q96,90 118,106 Q106,114 96,110 Q106,136 126,152 Q96,170 65,170 Q34,170 4,152"
    " Q24,136 34,110 Q24,114 12,106 Q34,90 46,66 Q38,68 28,62 Q52,44 65,14 Z"
)
BAUBLES = [(65, 52), (48, 74), (80, 80), (34, 100), (62, 102), (94, 104), (22, 144), (48, 134), (76, 138), (106, 144)]


def tree():
    """130 × 196. Its lamps are dark."""
    return (
        gradients(needles=("#7ae07a", "#1c8c3c", "#04401c"))
        + SNOW
        + rounded(54, 164, 22, 26, 3, "#8c4a1c", INK, 4)
        + shape("M38,176 H92 L86,194 H44 Z", "url(#red)", INK, 4)
        + shape(TREE, "url(#needles)", "#02280c", 5)
        + "".join(
            curve(path, "#ffe27a", 3, 0.8)
            for path in ("M42,72 Q66,92 90,70", "M28,112 Q66,136 104,108", "M16,152 Q66,176 116,150")
        )
        + snow("M65,14 Q74,36 90,52 Q80,56 74,48 Q66,60 58,48 Q50,56 40,52 Q56,36 65,14 Z")
        + shape(star(65, 16, 16, 7), "url(#gold)", "#6b3300", 3)
        + "".join(
            circle(x, y, 6, ("#8c2c34", "#8c742c", "#2c6c3c", "#34547c", "#7c3c74")[i % 5], "#02280c", 2.4)
            for i, (x, y) in enumerate(BAUBLES)
        )
    )


def snowman(x, base, scale=1.0):
    body = (
        SNOW
        + curve("M-44,-96 L-84,-128 M-76,-120 l-4,-16 M44,-96 L82,-120 M74,-114 l12,-4", "#6b3814", 7)
        + "".join(circle(0, y, r, "url(#snow)", "#5c84b8", 4) for y, r in ((-44, 52), (-112, 38), (-166, 28)))
        + shape(
            "M-34,-142 Q0,-126 34,-142 L36,-130 Q0,-112 -36,-130 Z M16,-130 L34,-88 L18,-84 L4,-124 Z",
            "#e0202c",
            INK,
            4,
        )
        + "".join(circle(a, b, 4, "#1c1424") for a, b in ((-10, -172), (10, -172), (0, -112), (0, -92), (0, -56)))
        + shape("M-2,-166 L26,-158 L-2,-157 Z", "#ff9a2c", "#8c3c04", 3)
        + rounded(-36, -198, 72, 9, 4, "#241434", "#0c0414", 3)
        + rounded(-22, -236, 44, 42, 4, "#241434", "#0c0414", 3)
        + rounded(-22, -208, 44, 9, 2, "#e0202c")
    )
    return f'<g transform="translate({x} {base}) scale({scale})">{alone(body)}</g>'
