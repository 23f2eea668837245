"""What people travel in, each in a box of 130 × 130."""
import math

from draw import rounded, shape, symbol
from motifs import circle, curve, ellipse, on_circle
from sheets import alone, gradients

INK = "#1c1424"


def wheel(x, y, radius, rim="#e4e8f4"):
    return (
        circle(x, y, radius, "#34304a", INK, 4)
        + circle(x, y, radius * 0.56, rim, INK, 2.6)
        + circle(x, y, radius * 0.2, "#8a90a8", INK, 2)
    )


def car(paint=("#ff9a8a", "#e8202c", "#8a0410"), edge="#3c0008"):
    return alone(
        gradients(paint=paint, window=("#e8fbff", "#8cd4f8", "#3a8cc8"))
        + symbol(
            shape(
                (
                    "M4,84 Q2,66 22,62 L34,42 Q40,32 54,32 H82 Q92,32 98,42 L108,60 Q126,64 127,82 V96 Q127,102 120,102"
                    " H10 Q4,102 4,94 Z"
                ),
                "url(#paint)",
                edge,
                4.4,
            )
            + shape(
                "M34,60 L43,45 Q46,40 54,40 H62 V60 Z M70,40 H80 Q86,40 90,46 L98,60 H70 Z", "url(#window)", edge, 3.4
            )
            + curve("M8,80 H124", "#fff", 4, 0.55)
            + curve("M66,60 V98", edge, 2.6, 0.5)
            + curve("M74,72 H84", "#fff6dc", 4)
            + shape("M116,68 Q127,70 126,80 H116 Z", "#fff6a8", edge, 3)
            + rounded(2, 88, 12, 9, 3, "#e4e8f4", INK, 2.6)
            + rounded(117, 88, 12, 9, 3, "#e4e8f4", INK, 2.6)
            + wheel(34, 101, 17)
            + wheel(97, 101, 17)
            + curve("M46,56 L54,45", "#fff", 4, 0.8)
        )
    )


def blue_car():
    return car(("#a8d8ff", "#2a80e8", "#0c3490"), "#041440")


def locomotive():
    smoke = "".join(circle(x, y, r, "#fff", "#a4a8c0", 3) for x, y, r in ((72, 12, 7), (58, 12, 9), (42, 13, 11)))
    return gradients(boiler=("#8cd48c", "#247c44", "#083c20"), cab=("#ff9a8a", "#d81c2c", "#780410")) + symbol(
        smoke
        + shape("M86,40 L80,20 H108 L102,40 Z", "url(#gold)", "#5d2a04", 4)
        + rounded(50, 40, 66, 40, 16, "url(#boiler)", "#041c0c", 4.4)
        + curve("M62,48 H104", "#fff", 5, 0.5)
        + rounded(66, 30, 14, 12, 5, "url(#gold)", "#5d2a04", 3.4)
        + "".join(rounded(x, 40, 6, 40, 1, "url(#gold)", "#5d2a04", 2.4) for x in (70, 96))
        + circle(116, 60, 9, "#fff6a8", "#5d2a04", 4)
        + rounded(12, 28, 46, 58, 3, "url(#cab)", "#3c0008", 4.4)
        + rounded(22, 38, 26, 22, 4, "#c8f0ff", "#3c0008", 3.6)
        + curve("M26,54 L34,42", "#fff", 4, 0.9)
        + rounded(4, 18, 62, 13, 6, "url(#gold)", "#5d2a04", 4)
        + rounded(8, 82, 112, 12, 3, "#4a4464", INK, 4)
        + shape("M112,94 H122 L129,117 H106 Z", "url(#gold)", "#5d2a04", 3.6)
        + wheel(34, 100, 20, "#ffd84a")
        + wheel(73, 106, 14, "#ffd84a")
        + wheel(100, 106, 12, "#ffd84a")
        + curve("M34,106 L73,108", "#c4c8dc", 5)
    )


def ship(hull=("#e09a54", "#9c5420", "#4c2208"), sail=("#ffffff", "#fff0d4", "#d8b488"), swims=True):
    """Of pirates."""
    return gradients(hull=hull, sail=sail, water=("#a8ecff", "#2a98e0")) + symbol(
        curve("M44,96 V12 M86,96 V22", "#4c2208", 7)
        + shape(
            (
                "M22,30 Q44,22 66,30 Q60,44 66,58 Q44,50 22,58 Q28,44 22,30 Z M18,62 Q44,54 70,62 Q64,76 70,88 Q44,82"
                " 18,88 Q24,76 18,62 Z"
            ),
            "url(#sail)",
            "#5c3a1c",
            3.8,
        )
        + shape(
            (
                "M70,38 Q88,32 108,38 Q102,50 108,62 Q88,56 70,62 Q76,50 70,38 Z M72,66 Q90,60 112,66 Q106,78 112,88"
                " Q90,82 74,88 Z"
            ),
            "url(#sail)",
            "#5c3a1c",
            3.8,
        )
        + shape("M44,2 L68,8 L44,16 Z", "url(#red)", "#5c000c", 3)
        + shape("M86,12 L104,17 L86,24 Z", "url(#red)", "#5c000c", 3)
        + '<g transform="translate(44 74) scale(0.3)"><path d="M0,-34 Q30,-34 30,-6 Q30,10 18,14 V26 H-18 V14'
        ' Q-30,10 -30,-6 Q-30,-34 0,-34 Z" fill="#3c2c3c"/><circle cx="-12" cy="-4" r="8" fill="#fff"/>'
        '<circle cx="12" cy="-4" r="8" fill="#fff"/></g>'
        + shape("M2,82 L18,92 H106 L128,80 Q124,112 104,120 H32 Q8,112 2,82 Z", "url(#hull)", "#240e02", 4.4)
        + curve("M12,99 H118", "url(#gold)", 4)
        + "".join(circle(x, 109, 4, "#240e02", "url(#gold)", 2.4) for x in (38, 54, 70, 86, 100))
        + (
            shape(
                "M0,116 Q16,106 32,115 Q48,124 65,115 Q82,106 98,115 Q114,124 130,114 V128 H0 Z",
                "url(#water)",
                "#0c4a8c",
                3.4,
            )
            if swims
            else ""
        )
    )


def aeroplane():
    return gradients(body=("#ffe08a", "#f5a01c", "#b45404"), wing=("#ff9a8a", "#e0202c", "#84040e")) + symbol(
        '<g transform="rotate(-12 65 65)">'
        + shape("M4,34 L16,32 L34,56 L20,64 Z", "url(#wing)", "#3c0008", 4)
        + shape("M10,62 Q40,44 88,46 Q116,50 116,70 Q114,90 88,92 Q44,92 10,68 Z", "url(#body)", "#5c2802", 4.4)
        + shape("M58,48 Q62,30 78,32 Q88,36 88,47 Z", "#c8f0ff", "#2c4a74", 3.6)
        + curve("M22,64 Q50,52 84,53", "#fff", 4, 0.7)
        + ellipse(122, 69, 4, 30, "#d8e0f4", "#34405c", 3, 0.9)
        + circle(118, 69, 7, "url(#wing)", "#3c0008", 3.4)
        + shape("M42,72 H92 Q96,80 88,84 L34,98 Q24,96 30,88 Z", "url(#wing)", "#3c0008", 4.2)
        + curve("M46,78 H84", "#fff", 3, 0.5)
        + curve("M64,92 L60,108 M80,91 L84,106", "#34405c", 4.4)
        + circle(60, 110, 8, "#34304a", INK, 3.4)
        + circle(85, 108, 8, "#34304a", INK, 3.4)
        + "</g>"
    )


def air_balloon(colors=("#ff5a5a", "#ffd23a", "#3ab0f0")):
    lobes = "".join(
        f'<path d="M65,4 Q{a},8 {b},48 Q{c},72 {d},88 H{e} Q{f},72 {g},48 Q{h},8 65,4 Z" fill="{color}"/>'
        for color, (a, b, c, d, e, f, g, h) in (
            (colors[0], (8, 8, 16, 48, 82, 114, 122, 122)),
            (colors[1], (24, 26, 32, 52, 78, 98, 104, 106)),
            (colors[2], (46, 48, 50, 59, 71, 80, 82, 84)),
        )
    )
    return symbol(
        lobes
        + shape("M65,4 Q122,8 122,48 Q114,72 82,88 H48 Q16,72 8,48 Q8,8 65,4 Z", "none", INK, 4.4)
        + '<path d="M65,4 Q122,8 122,48 Q114,72 82,88 H70 Q104,56 65,4 Z" fill="#24101c" opacity="0.16"/>'
        + ellipse(34, 34, 9, 16, "#fff", opacity=0.6, turn=26)
        + curve("M50,88 L54,106 M80,88 L76,106 M65,88 V104", "#5c3410", 3)
        + rounded(46, 85, 38, 7, 3, "url(#gold)", "#5d2a04", 3)
        + rounded(48, 104, 34, 22, 5, "#d8954c", "#44200a", 4)
        + curve("M50,112 H80 M50,119 H80", "#8c4c1c", 2.6)
    )


def balloons():
    def one(x, y, name, turn):
        return (
            f'<g transform="rotate({turn} {x} {y})">'
            + shape(
                (
                    f"M{x},{y - 30} Q{x + 27},{y - 28} {x + 25},{y} Q{x + 20},{y + 22} {x},{y + 30}"
                    f" Q{x - 20},{y + 22} {x - 25},{y} Q{x - 27},{y - 28} {x},{y - 30} Z"
                ),
                f"url(#{name})",
                INK,
                3.8,
            )
            + shape(f"M{x - 5},{y + 37} L{x},{y + 29} L{x + 5},{y + 37} Z", f"url(#{name})", INK, 3)
            + ellipse(x - 10, y - 12, 5, 9, "#fff", opacity=0.75, turn=24)
            + "</g>"
        )

    return (
        curve("M36,76 Q46,100 64,126 M94,76 Q84,100 66,126 M65,70 Q66,100 65,126", "#f4f0ff", 2.6)
        + symbol(one(34, 44, "redBall", -12) + one(96, 44, "yellowBall", 12) + one(65, 36, "sky", 0))
        + gradients(sky=("#d4f4ff", "#38b0f4", "#0c50b4"))
    )


def carriage():
    """Of Cinderella."""
    return gradients(rind=("#fff0b0", "#ffa83c", "#d05c0c")) + symbol(
        curve("M30,30 Q16,18 26,8 Q38,4 40,16 M100,30 Q114,18 104,8 Q92,4 90,16", "#2c7a12", 5)
        + shape("M58,14 Q56,2 70,-2 L78,4 Q72,8 73,16 Z", "url(#green)", "#0b3d0c", 3.6)
        + ellipse(38, 60, 30, 37, "url(#rind)", "#7c2c04", 4)
        + ellipse(92, 60, 30, 37, "url(#rind)", "#7c2c04", 4)
        + ellipse(65, 58, 31, 42, "url(#rind)", "#7c2c04", 4)
        + shape("M48,92 V52 Q50,34 65,34 Q80,34 82,52 V92 Z", "url(#gold)", "#5d2a04", 3.6)
        + shape("M55,68 V54 Q56,42 65,42 Q74,42 75,54 V68 Z", "#a4dcff", "#5d2a04", 3)
        + circle(76, 79, 3, "#fff", "#5d2a04", 2)
        + curve("M22,44 Q26,34 34,30", "#fff", 5, 0.7)
        + curve("M12,94 Q65,112 118,94", "#5d2a04", 9)
        + curve("M12,94 Q65,112 118,94", "#ffd24a", 4.4)
        + "".join(
            circle(x, 105, 18, "none", "#5d2a04", 8)
            + circle(x, 105, 18, "none", "#ffd24a", 3.6)
            + "".join(
                curve(f"M{x},105 L{on_circle(x, 105, 16, a)}", "#b86c0c", 3)
                for a in (math.tau * i / 8 for i in range(8))
            )
            + circle(x, 105, 5, "url(#gold)", "#5d2a04", 2.6)
            for x in (32, 98)
        )
    )


def submarine():
    return gradients(hull=("#fff0a0", "#ffc01c", "#c87404")) + symbol(
        shape("M70,34 V10 H94 V20 H80 V34 Z", "url(#hull)", "#5c3002", 4)
        + shape("M50,52 L56,30 H92 L98,52 Z", "url(#hull)", "#5c3002", 4)
        + shape("M14,64 L0,48 V104 L14,90 Z", "url(#red)", "#5c000c", 4)
        + shape(
            "M12,78 Q12,48 60,46 H84 Q124,48 127,78 Q124,110 84,112 H60 Q12,110 12,78 Z", "url(#hull)", "#5c3002", 4.4
        )
        + curve("M30,60 Q48,53 84,54", "#fff", 5, 0.7)
        + "".join(
            circle(x, 78, 12, "#fff", "#5c3002", 4) + circle(x, 78, 8, "#4ab8f0") + circle(x - 3, 75, 2.6, "#fff")
            for x in (42, 72, 102)
        )
        + "".join(circle(x, y, r, "#d8f6ff", "#5aa8d8", 2) for x, y, r in ((112, 32, 5), (120, 16, 4), (108, 8, 3)))
    )


def motorbike():
    return gradients(paint=("#c8a4ff", "#7430e0", "#300a84")) + symbol(
        wheel(28, 94, 25)
        + wheel(102, 94, 25)
        + curve("M102,94 L86,46 L72,42 M28,94 L52,70", INK, 11)
        + curve("M102,94 L86,46 L72,42 M28,94 L52,70", "#d0d8ec", 5)
        + rounded(46, 74, 34, 26, 6, "#8a90a8", INK, 4)
        + curve("M52,81 H74 M52,88 H74 M52,95 H74", INK, 2.4, 0.6)
        + shape("M50,62 Q58,44 84,50 Q94,56 84,70 H54 Z", "url(#paint)", "#140438", 4)
        + shape("M10,56 Q30,48 54,60 L52,70 Q28,70 10,66 Z", "#4a4464", INK, 4)
        + curve("M60,56 Q68,51 78,54", "#fff", 4, 0.7)
        + curve("M78,38 L66,30", INK, 7)
        + circle(96, 52, 9, "#fff6a8", INK, 4)
        + curve("M54,104 H12", INK, 9)
        + curve("M54,104 H12", "#d0d8ec", 4)
    )
