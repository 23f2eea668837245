"""What athletes need, and what they win, each in a box of 130 × 130."""
import math

from draw import rounded, shape, star, symbol, text
from motifs import around, both, circle, curve, ellipse, on_circle
from sheets import alone, gradients

INK = "#1c1830"
STEEL = {"steel": ("#ffffff", "#b8c6dc", "#5c6c88")}


def football():
    def patch(x, y, size, turn=0):
        return f'<path d="{star(x, y, size, size * 0.81, 5)}" fill="#24203c" transform="rotate({turn} {x} {y})"/>'

    seams = "".join(
        curve(f"M65,65 L{on_circle(65, 65, 56, a)}", "#24203c", 3.4)
        for a in (math.tau * i / 5 - math.pi / 2 for i in range(5))
    )
    edge = "".join(patch(x, y, 19, 36) for x, y in around(65, 65, 53, 5, -math.pi / 2))
    return alone(
        gradients(leather=("#ffffff", "#eef2fa", "#a4b0cc"))
        + '<clipPath id="ball"><circle cx="65" cy="65" r="57"/></clipPath>'
        + symbol(
            circle(65, 65, 58, "url(#leather)", INK, 4.6)
            + f'<g clip-path="url(#ball)">{seams}{patch(65, 65, 23)}{edge}</g>'
            + circle(65, 65, 58, "none", INK, 4.6)
            + ellipse(42, 34, 15, 8, "#fff", opacity=0.85, turn=-34)
        )
    )


def ribbon():
    """Of gymnastics, with its ball."""
    band = "M34,30 Q70,2 92,26 Q112,52 74,58 Q30,64 46,88 Q62,110 98,92 Q118,82 122,100"
    return alone(
        gradients(silk=("#ff9ad8", "#f02a94", "#8c0450"))
        + symbol(
            curve("M8,120 L36,30", "#4a2408", 9)
            + curve("M8,120 L36,30", "#f0c078", 4.4)
            + curve(band, "#5c0434", 19)
            + curve(band, "#f02a94", 12)
            + curve(band, "#ffc0e8", 4, 0.9)
            + circle(104, 52, 19, "url(#purpleBall)", "#2c0452", 4)
            + ellipse(98, 45, 6, 4, "#fff", opacity=0.8, turn=-30)
        )
    )


def barbell():
    plates = (
        rounded(14, 30, 14, 70, 5, "url(#red)", INK, 4.4)
        + rounded(28, 40, 11, 50, 4, "url(#blue)", INK, 4.4)
        + rounded(5, 48, 10, 34, 4, "url(#steel)", INK, 4)
    )
    return alone(
        gradients(**STEEL)
        + symbol(
            '<g transform="rotate(-18 65 65)">'
            + rounded(2, 59, 126, 12, 5, "url(#steel)", INK, 4.4)
            + both(plates)
            + curve("M46,63 H84", "#fff", 3.4, 0.9)
            + both(curve("M19,38 V60", "#fff", 4, 0.6))
            + "</g>"
        )
    )


def running_shoe():
    return alone(
        gradients(cloth=("#a8f4ff", "#1c9cf0", "#0a3ca0"), sole=("#ffffff", "#dce4f4"))
        + curve("M2,44 H22 M-2,60 H14 M4,76 H16", "#ffffff", 5, 0.75)
        + symbol(
            shape(
                (
                    "M22,38 Q34,32 44,38 Q50,52 62,50 Q70,66 92,74 Q122,78 124,98 Q124,104 116,104 H26 Q16,104 16,92"
                    " Q14,60 22,38 Z"
                ),
                "url(#cloth)",
                INK,
                4.6,
            )
            + shape("M16,94 Q40,102 70,98 Q100,94 125,98 Q128,114 116,115 H24 Q14,114 16,94 Z", "url(#sole)", INK, 4.4)
            + curve("M60,56 L52,66 M70,64 L62,74 M80,70 L73,81", "#fff", 5)
            + shape("M30,62 Q46,78 74,86 Q52,92 32,88 Z", "#ffe12e", INK, 3)
            + curve("M28,44 Q34,40 40,44", "#fff", 4, 0.7)
            + curve("M32,115 V108 M48,115 V108 M64,115 V108 M80,115 V108 M96,115 V108", INK, 2.6, 0.5)
        )
    )


def racket():
    strings = "".join(f"M{30 + i * 9},8 V84 M20,{16 + i * 9} H86 " for i in range(8))
    return alone(
        gradients(frame=("#ff9a8a", "#e8202c", "#84040e"), fuzz=("#f4ffa0", "#c0e82a", "#6c9404"))
        + '<clipPath id="head"><ellipse cx="54" cy="46" rx="30" ry="37"/></clipPath>'
        + symbol(
            '<g transform="rotate(-28 65 65)">'
            + rounded(48, 86, 13, 46, 5, "#34304a", INK, 4.2)
            + curve("M50,100 L59,96 M50,110 L59,106 M50,120 L59,116", "#8a90a8", 2.6)
            + ellipse(54, 46, 34, 41, "#fff", opacity=0.3)
            + f'<g clip-path="url(#head)">{curve(strings, "#fff", 1.8)}</g>'
            + ellipse(54, 46, 33, 40, "none", INK, 12)
            + ellipse(54, 46, 33, 40, "none", "url(#frame)", 6)
            + "</g>"
            + circle(100, 92, 24, "url(#fuzz)", INK, 4.2)
            + curve("M82,78 Q98,84 96,115 M106,69 Q104,88 123,94", "#fff", 4)
        )
    )


def bicycle():
    def wheel(x):
        return (
            circle(x, 88, 27, "none", INK, 10)
            + circle(x, 88, 27, "none", "#d4dcf0", 4)
            + "".join(
                curve(f"M{x},88 L{on_circle(x, 88, 24, a)}", "#d4dcf0", 1.6, 0.9)
                for a in (math.tau * i / 10 for i in range(10))
            )
            + circle(x, 88, 5, "url(#gold)", "#5d2a04", 2.4)
        )

    bars = "M30,88 L50,48 L86,46 L66,90 L30,88 M50,48 L66,90 M82,36 L100,88"
    return alone(
        symbol(
            wheel(30)
            + wheel(100)
            + curve(bars, INK, 11)
            + curve(bars, "#ffb81c", 5.4)
            + curve("M50,48 L46,38", INK, 8)
            + shape("M32,32 H58 Q58,40 46,40 Q34,40 32,32 Z", "#34304a", INK, 3.4)
            + curve("M82,36 L76,30 M76,30 Q92,22 100,32 Q102,42 92,42", INK, 8)
            + curve("M76,30 Q92,22 100,32 Q102,42 92,42", "#8a90a8", 3.4)
            + circle(66, 90, 9, "url(#gold)", "#5d2a04", 3.4)
            + curve("M66,90 L74,104 M68,105 H80", INK, 5.4)
        )
    )


def sailing_boat():
    return alone(
        gradients(
            sail=("#ffffff", "#e4ecfa", "#a8b8d8"),
            jib=("#ffb0a0", "#f0343c", "#9c0c18"),
            hull=("#a8d8ff", "#2a74d8", "#0c2c84"),
            water=("#a8f0ff", "#2aa8e8"),
        )
        + symbol(
            curve("M66,4 V92", "#4c2208", 7)
            + shape("M72,4 Q116,44 116,84 H72 Z", "url(#sail)", INK, 4.2)
            + shape("M60,16 Q24,46 14,84 H60 Z", "url(#jib)", INK, 4.2)
            + curve("M82,30 Q102,54 106,74", "#fff", 4, 0.9)
            + text(90, 74, 26, "1", "#2a74d8", "#fff", 2)
            + shape("M6,90 H126 Q118,116 98,118 H36 Q14,114 6,90 Z", "url(#hull)", INK, 4.6)
            + curve("M18,98 H112", "#fff", 4, 0.7)
            + shape(
                "M0,114 Q16,104 32,113 Q48,122 65,113 Q82,104 98,113 Q114,122 130,112 V128 H0 Z",
                "url(#water)",
                "#0c4a8c",
                3.4,
            )
        )
    )


MEDALS = {
    "gold": (("#fff8c0", "#ffd02a", "#c87a04"), "#5c2e02"),
    "silver": (("#ffffff", "#c8d4e8", "#6c7c9c"), "#242e48"),
    "bronze": (("#ffd8b0", "#d8843c", "#7c3a10"), "#3c1804"),
}


def medal(metal="gold", place=1):
    colors, edge = MEDALS[metal]
    return alone(
        gradients(metal=colors)
        + symbol(
            shape("M30,0 H54 L72,44 L56,56 Z", "#2a74e8", "#0c1c5c", 4)
            + shape("M100,0 H76 L58,44 L74,56 Z", "#e8303c", "#5c0410", 4)
            + curve("M38,6 L58,46", "#fff", 4, 0.5)
            + circle(65, 84, 42, "url(#metal)", edge, 4.6)
            + circle(65, 84, 32, "none", edge, 2.4, 0.6)
            + text(65, 102, 48, str(place), "#fff", edge, 7)
            + ellipse(45, 62, 11, 5, "#fff", opacity=0.8, turn=-38)
        )
    )


def silver_medal():
    return medal("silver", 2)


def bronze_medal():
    return medal("bronze", 3)


def golden_ring():
    return alone(
        gradients(ring=("#fffbd0", "#ffd02a", "#c87a04"))
        + symbol(
            circle(65, 65, 43, "none", "#5c2e02", 27)
            + circle(65, 65, 43, "none", "url(#ring)", 18)
            + curve("M32,42 Q44,26 62,24", "#fff", 5, 0.9)
            + "".join(
                f'<path d="{star(x, y, r, r / 4.5, 4)}" fill="#fff"/>' for x, y, r in ((100, 32, 16), (30, 98, 11))
            )
        )
    )


def flame():
    """A torch that is carried through the land."""
    return alone(
        gradients(flame=("#fff8a0", "#ffb01c", "#f0401c"), **STEEL)
        + circle(65, 36, 44, "url(#glow)")
        + symbol(
            shape("M46,62 H84 L70,126 H60 Z", "url(#steel)", INK, 4.6)
            + curve("M56,68 L62,116", "#fff", 4, 0.9)
            + rounded(40, 52, 50, 14, 6, "url(#gold)", "#5d2a04", 4)
            + shape(
                "M65,-2 Q70,14 86,22 Q100,38 84,54 H46 Q28,40 42,24 Q48,32 54,30 Q50,10 65,-2 Z",
                "url(#flame)",
                "#7c1804",
                4,
            )
            + shape("M66,22 Q78,34 72,52 H56 Q50,40 60,34 Z", "#fff8c0", "none", 0)
        )
    )


CAPS = ("#f0303c", "#ffb81c", "#2ac05c", "#2a8af0", "#b04ae8")


def swimmer(number=1):
    """From the front, with a cap of his lane's colour."""
    color = CAPS[number - 1]
    return alone(
        gradients(skin=("#ffe8d0", "#f4bc90", "#c87c4c"), cap=("#fff", color, color), pool=("#c8f8ff", "#2ab0ec"))
        + symbol(
            shape("M18,128 Q22,100 50,98 H80 Q108,100 112,128 Z", "url(#skin)", "#5c2a10", 4)
            + shape("M65,24 Q100,26 98,64 Q96,100 65,104 Q34,100 32,64 Q30,26 65,24 Z", "url(#skin)", "#5c2a10", 4.4)
            + shape("M28,56 Q26,12 65,10 Q104,12 102,56 Q65,42 28,56 Z", "url(#cap)", INK, 4.4)
            + text(65, 42, 27, str(number), "#fff", INK, 4)
            + curve("M30,62 H100", INK, 8)
            + both(shape("M36,56 H60 Q64,66 56,74 H42 Q34,70 36,56 Z", "url(#pool)", INK, 4))
            + both(curve("M42,62 L48,58", "#fff", 3, 0.9))
            + curve("M52,88 Q65,97 78,88", "#5c2a10", 4)
            + shape(
                "M0,116 Q16,106 32,115 Q48,124 65,115 Q82,106 98,115 Q114,124 130,114 V130 H0 Z",
                "url(#pool)",
                "#0c5c9c",
                3.4,
            )
        )
    )
