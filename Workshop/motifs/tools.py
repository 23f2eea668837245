"""What belongs into a toolbox, each in a box of 130 × 130."""
import math

from draw import rounded, shape, star, symbol, text
from motifs import circle, curve, ellipse, on_circle, shine
from sheets import alone, gradients

INK = "#1c1828"
STEEL = {"steel": ("#ffffff", "#b8c6dc", "#5c6c88")}


def leaning(degrees, body, scale=1):
    return f'<g transform="translate(65 65) rotate({degrees}) scale({scale}) translate(-65 -65)">{body}</g>'


def wrench():
    return alone(
        gradients(**STEEL)
        + symbol(
            leaning(
                40,
                shape(
                    (
                        "M52,2 Q34,10 34,30 Q34,46 50,52 V86 Q36,92 36,108 Q36,124 52,129 V112 H78 V129 Q94,124 94,108"
                        " Q94,92 80,86 V52 Q96,46 96,30 Q96,10 78,2 V28 L65,36 L52,28 Z"
                    ),
                    "url(#steel)",
                    INK,
                    4.6,
                )
                + curve("M59,52 V88", "#fff", 5, 0.9)
                + curve("M42,24 Q43,16 47,13", "#fff", 4, 0.9),
            )
        )
    )


def hammer():
    return alone(
        gradients(handle=("#ffd890", "#d8883a", "#84461a"), **STEEL)
        + symbol(
            leaning(
                34,
                shape("M57,40 H73 L76,122 Q65,130 54,122 Z", "url(#handle)", "#3c1c08", 4.6)
                + curve("M62,52 L60,112", "#fff", 3.6, 0.6)
                + shape("M30,10 H84 Q104,12 116,36 Q98,30 84,40 H30 Z", "url(#steel)", INK, 4.6)
                + rounded(16, 6, 20, 38, 5, "url(#steel)", INK, 4.6)
                + curve("M42,18 H82", "#fff", 5, 0.9),
                0.9,
            )
        )
    )


def screwdriver(grip=("#ffb0a0", "#e8202c", "#84040e")):
    return alone(
        gradients(grip=grip, **STEEL)
        + symbol(
            leaning(
                40,
                shape("M60,50 H70 V108 L74,118 V128 H56 V118 L60,108 Z", "url(#steel)", INK, 4.2)
                + shape("M46,8 Q65,-4 84,8 L82,40 Q80,48 76,56 H54 Q50,48 48,40 Z", "url(#grip)", "#3c0008", 4.6)
                + curve("M56,12 V44 M65,10 V48 M74,12 V44", "#fff", 3.6, 0.5)
                + rounded(52, 52, 26, 8, 3, "url(#gold)", "#5d2a04", 3.4),
            )
        )
    )


def pliers():
    half = shape(
        "M60,58 L40,74 Q24,92 28,124 Q34,132 42,124 Q40,98 56,84 L74,70 Z", "url(#grip)", "#04143c", 4.6
    ) + curve("M36,116 Q36,94 50,82", "#fff", 4, 0.6)
    jaw = shape("M60,60 Q40,44 46,20 Q52,4 63,2 V44 L70,56 Z", "url(#steel)", INK, 4.6) + curve(
        "M52,34 Q51,18 58,10", "#fff", 4, 0.9
    )
    return alone(
        gradients(grip=("#a8d8ff", "#2a7ce8", "#0a2c84"), **STEEL)
        + symbol(
            leaning(
                24,
                half
                + f'<g transform="translate(130 0) scale(-1 1)">{half}{jaw}</g>'
                + jaw
                + "".join(curve(f"M62,{y} H68", INK, 2.4) for y in (14, 21, 28, 35))
                + circle(65, 62, 10, "url(#gold)", "#5d2a04", 4)
                + circle(62, 59, 2.6, "#fff"),
                0.94,
            )
        )
    )


def tape():
    return alone(
        gradients(roll=("#e4ecf8", "#9cacc4", "#566480"), side=("#c4d0e4", "#7484a0"))
        + symbol(
            shape("M62,10 H78 Q124,18 124,65 Q124,112 78,120 H62 Z", "url(#side)", INK, 4.6)
            + ellipse(58, 65, 52, 56, "url(#roll)", INK, 4.6)
            + "".join(
                ellipse(58, 65, 52 * part, 56 * part, "none", "#5c6c88", 1.8, 0.55) for part in (0.88, 0.77, 0.66)
            )
            + ellipse(58, 65, 25, 28, "#e8b06a", "#5c3410", 4)
            + ellipse(60, 66, 19, 22, "#34203c", "#5c3410", 3)
            + shape("M92,116 L128,108 L124,128 L98,128 L90,122 Z", "url(#roll)", INK, 4)
            + curve("M18,48 Q26,26 44,18", "#fff", 6, 0.85)
        )
    )


def pocket_knife():
    def blade(turn, body):
        return f'<g transform="rotate({turn} 100 84)">{body}</g>'

    steel = "url(#steel)"
    return alone(
        gradients(case=("#ff9a8a", "#e0202c", "#84040e"), **STEEL)
        + symbol(
            blade(
                38, shape("M100,76 L34,70 Q22,76 18,90 H100 Z", steel, INK, 4) + curve("M42,77 L92,81", "#fff", 4, 0.9)
            )
            + blade(74, shape("M96,78 H52 V70 H44 V92 H96 Z", steel, INK, 4))
            + f'<g transform="rotate(-44 30 84)">{shape("M30,78 H82 Q92,82 98,88 H30 Z", steel, INK, 4)}</g>'
            + rounded(10, 74, 110, 38, 19, "url(#case)", "#3c0008", 4.8)
            + curve("M26,84 H98", "#fff", 5, 0.6)
            + shape(star(65, 96, 11, 5), "#fff6dc", "#84040e", 1.6)
            + circle(26, 93, 4, "url(#gold)", "#5d2a04", 2)
            + circle(104, 93, 4, "url(#gold)", "#5d2a04", 2)
        )
    )


def torch():
    return alone(
        gradients(tube=("#8c94b4", "#3c4260", "#14182c"), beam=("#fffbd0", "#ffe46a"), **STEEL)
        + leaning(
            -38,
            (
                '<path d="M86,32 L124,16 Q134,65 124,114 L86,98 Z" fill="#fff3a0" opacity="0.6"/>'
                '<path d="M86,44 L122,34 Q128,65 122,96 L86,86 Z" fill="#fff" opacity="0.55"/>'
            ),
            0.92,
        )
        + symbol(
            leaning(
                -38,
                rounded(0, 50, 62, 30, 7, "url(#tube)", INK, 4.6)
                + curve("M8,58 H52", "#fff", 4, 0.5)
                + "".join(curve(f"M{x},52 V78", INK, 2.4, 0.7) for x in (10, 17, 24))
                + rounded(32, 44, 16, 9, 4, "url(#red)", "#5c000c", 3.4)
                + shape("M58,48 L78,30 H88 V100 H78 L58,82 Z", "url(#steel)", INK, 4.6)
                + ellipse(88, 65, 9, 36, "url(#beam)", INK, 4.2)
                + curve("M68,50 L78,40", "#fff", 4, 0.9),
                0.92,
            )
        )
    )


def magnet():
    return alone(
        gradients(iron=("#ff9a8a", "#e8202c", "#84040e"), **STEEL)
        + symbol(
            shape(
                "M12,34 H48 V74 Q50,92 65,92 Q80,92 82,74 V34 H118 V76 Q114,126 65,126 Q16,126 12,76 Z",
                "url(#iron)",
                "#3c0008",
                4.8,
            )
            + rounded(12, 12, 36, 26, 3, "url(#steel)", INK, 4.6)
            + rounded(82, 12, 36, 26, 3, "url(#steel)", INK, 4.6)
            + curve("M22,46 V76 Q24,104 50,113", "#fff", 6, 0.6)
        )
    )


def battery():
    return alone(
        gradients(cell=("#ffe9a0", "#f0a01c", "#a45404"), cover=("#7c84a4", "#343a58", "#10142a"), **STEEL)
        + symbol(
            leaning(
                16,
                rounded(52, 4, 26, 14, 4, "url(#steel)", INK, 4.4)
                + rounded(30, 14, 70, 112, 12, "url(#cover)", INK, 4.8)
                + shape("M30,26 Q30,14 42,14 H88 Q100,14 100,26 V50 H30 Z", "url(#cell)", "#5c2802", 4.8)
                + shape("M70,56 L48,90 H64 L58,118 L84,80 H68 L76,56 Z", "#ffe12e", "#5c2802", 3.4)
                + text(65, 43, 30, "+", "#5c2802", "#5c2802", 2)
                + curve("M40,24 V112", "#fff", 4.6, 0.55),
                0.94,
            )
        )
    )


def scissors():
    def half(grip):
        return (
            shape("M58,66 L82,4 Q92,14 88,32 L74,72 Z", "url(#steel)", INK, 4.4)
            + shape("M66,60 L72,72 Q60,84 56,94 L46,88 Z", "url(#steel)", INK, 4)
            + f'<g transform="rotate(22 40 104)">{ellipse(40, 104, 17, 21, "none", "#3c0430", 14)}'
            f'{ellipse(40, 104, 17, 21, "none", grip, 7.5)}</g>'
        )

    return alone(
        gradients(**STEEL)
        + symbol(
            half("#f06ac0")
            + f'<g transform="translate(130 0) scale(-1 1)">{half("#f06ac0")}</g>'
            + circle(65, 68, 6, "url(#gold)", "#5d2a04", 3.4)
        )
    )


def toolbox():
    return alone(
        gradients(tin=("#ff9a8a", "#e0202c", "#84040e"), **STEEL)
        + symbol(
            f'<g transform="translate(4 2) scale(0.46)">{wrench()}</g><g transform="translate(66 2) scale(0.46)">'
            f"{hammer()}</g>"
            + curve("M40,52 V34 Q40,26 48,26 H82 Q90,26 90,34 V52", INK, 13)
            + curve("M40,52 V34 Q40,26 48,26 H82 Q90,26 90,34 V52", "#b8c6dc", 6)
            + shape("M8,52 H122 L126,72 H4 Z", "url(#tin)", "#3c0008", 4.6)
            + rounded(8, 70, 114, 50, 6, "url(#tin)", "#3c0008", 4.8)
            + curve("M18,60 H110", "#fff", 5, 0.6)
            + "".join(rounded(x, 64, 16, 20, 4, "url(#gold)", "#5d2a04", 3.6) for x in (26, 88))
            + shape(star(65, 96, 15, 7), "url(#gold)", "#5d2a04", 3)
        )
    )


def time_bomb(clock="0:07"):
    sticks = "".join(
        rounded(x, 20, 24, 100, 8, "url(#red)", "#4a0008", 4.4) + curve(f"M{x + 7},32 V108", "#fff", 4.6, 0.4)
        for x in (16, 41, 66, 90)
    )
    return alone(
        gradients(case=("#6c7494", "#343a54", "#10142a"))
        + symbol(
            curve("M30,20 Q34,0 56,8 M100,20 Q98,0 76,8", "#1c1828", 7)
            + curve("M30,20 Q34,0 56,8", "#4ae05a", 3.4)
            + curve("M100,20 Q98,0 76,8", "#4ab0ff", 3.4)
            + sticks
            + rounded(8, 92, 114, 12, 3, "#3a3450", INK, 4)
            + rounded(20, 38, 90, 50, 9, "url(#case)", INK, 4.8)
            + rounded(28, 47, 74, 32, 4, "#240408", INK, 3)
            + text(65, 72, 30, clock, "#ff4a3a", "#84040e", 1.6)
        )
    )


def gear(x, y, radius, teeth, fill, outline=INK, line=4):
    points = []
    for i in range(teeth * 4):
        angle, far = math.tau * (i - 0.5) / (teeth * 4), i % 4 in (1, 2)
        points.append(f"{on_circle(x, y, radius if far else radius * 0.8, angle)}")
    return shape("M" + " L".join(points) + " Z", fill, outline, line) + circle(
        x, y, radius * 0.34, "#2a2238", outline, line
    )


def camera():
    return gradients(
        body=("#6a7088", "#34384c", "#161826"),
        lens=("#c2f0ff", "#3a8cf0", "#0c1c6b", "#0a0c2c"),
        leather=("#b0643a", "#6b2c10"),
    ) + symbol(
        rounded(34, 12, 44, 24, 7, "url(#body)", "#0a0a14", 4)
        + rounded(90, 18, 20, 14, 5, "url(#red)", "#4a0008", 3)
        + rounded(4, 28, 122, 88, 15, "url(#body)", "#0a0a14", 4)
        + rounded(6, 54, 118, 40, 2, "url(#leather)", "#2a0e04", 2)
        + '<circle cx="65" cy="73" r="37" fill="url(#body)" stroke="#0a0a14" stroke-width="4"/><circle cx="65" cy="73"'
        ' r="29" fill="none" stroke="#c2c8dc" stroke-width="3"/><circle cx="65" cy="73" r="24" fill="url(#lens)"'
        ' stroke="#0a0a14" stroke-width="3"/>'
        + shine(56, 64, 8, 5)
        + '<circle cx="74" cy="82" r="4" fill="#fff" opacity="0.6"/>'
        + rounded(98, 36, 20, 12, 4, "#fff6c0", "#0a0a14", 3)
    )
