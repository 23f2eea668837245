"""Polar Lights: a night at sea, far in the north."""
import math

from draw import at, shape, star, symbol
from motifs import animals, both, circle, curve, ellipse, shine
from motifs.animals import look
from motifs.scenery import FULL, mountains, sea
from sheets import alone, gradients
from slot_kit import Game, machine

INK = "#0a0c2c"

# ---- Symbols


ORCA = (
    "M6,68 Q12,32 54,26 Q92,22 110,56 Q118,74 114,92 Q128,96 128,114 Q114,112 108,106 Q100,122 84,126"
    " Q82,110 96,96 Q90,88 78,90 Q46,100 20,88 Q4,82 6,68 Z"
)


def orca():
    """It leaps out of the water."""
    drops = "".join(
        circle(x, y, r, "#c8fff0", "#1c6c8c", 2)
        for x, y, r in ((16, 112, 5), (32, 120, 6), (50, 112, 4), (112, 30, 4), (8, 96, 3.4), (118, 46, 3))
    )
    return alone(
        gradients(skin=("#a0b8f4", "#4860b8", "#202c78"), belly=("#ffffff", "#f0fbff", "#a8cce4"))
        + symbol(
            '<g transform="translate(6 7) scale(0.9)">'
            + curve(f"{ORCA} M70,30 Q70,8 88,2 Q92,20 98,34 Z", "#b8f4ff", 12)  # it is dark, and so are the reels
            + shape("M70,30 Q70,8 88,2 Q92,20 98,34 Z", "url(#skin)", INK, 4)
            + shape(ORCA, "url(#skin)", INK, 4.4)
            + shape("M9,76 Q34,86 60,72 Q82,64 98,92 Q88,86 78,88 Q46,97 21,86 Q10,82 9,76 Z", "url(#belly)", "none", 0)
            + shape("M52,72 Q40,98 58,116 Q74,104 72,78 Z", "url(#skin)", INK, 4)
            + shape("M76,34 Q96,36 104,52 Q90,50 76,34 Z", "#b8c4e8", "none", 0, 0.7)
            + ellipse(44, 48, 13, 7.5, "#fff", turn=-16)
            + circle(29, 59, 5.4, "#05060f", "#8ca4dc", 1.8)
            + circle(30.6, 57, 1.8, "#fff")
            + curve("M10,73 Q22,76 34,71", INK, 3.4)
            + curve("M26,40 Q38,31 56,31", "#fff", 5, 0.55)
            + drops
            + "</g>"
        )
    )


def walrus():
    tusk = shape("M46,84 Q40,110 47,127 Q59,116 59,88 Z", "url(#ivory)", "#5c4a30", 3.6)
    pad = ellipse(48, 78, 24, 18, "url(#snout)", "#3c1810", 4) + "".join(
        circle(x, y, 2, "#5c2c1c") for x, y in ((36, 76), (44, 82), (52, 74), (40, 70))
    )
    bristles = curve("M30,80 L12,84 M32,86 L16,95 M30,73 L12,72", "#fff4dc", 2.6)
    return alone(
        gradients(
            hide=("#e8a888", "#a85c48", "#5c2420"),
            snout=("#ffdcc0", "#e0a080", "#a86048"),
            ivory=("#ffffff", "#fff4d0", "#d8b878"),
        )
        + symbol(
            shape(
                "M65,6 Q104,8 112,48 Q122,84 106,108 Q90,122 65,122 Q40,122 24,108 Q8,84 18,48 Q26,8 65,6 Z",
                "url(#hide)",
                "#2c0c0c",
                4.4,
            )
            + curve("M34,104 Q65,118 96,104 M28,92 Q34,98 40,100 M102,92 Q96,98 90,100", "#5c2420", 3.4, 0.5)
            + curve("M50,22 Q65,16 80,22 M54,30 Q65,26 76,30", "#5c2420", 3.4, 0.5)
            + both(tusk)
            + both(bristles + pad)
            + look("#4a2c14", (44, 48), (86, 48), radius=7.6)
            + both(curve("M34,35 Q43,30 52,35", "#5c2420", 4.6))
            + shape("M52,64 Q65,56 78,64 Q76,75 65,77 Q54,75 52,64 Z", "#3c1820", "#1c080c", 3)
            + ellipse(61, 64, 4.6, 2.2, "#fff", opacity=0.75)
            + shine(42, 20, 12, 5)
        )
    )


def snowy_owl():
    return alone(
        gradients(down=("#ffffff", "#e8f0ff", "#98b0dc"), disc=("#ffffff", "#dce8fc"))
        + symbol(
            shape(
                "M65,6 Q104,6 110,46 Q122,80 106,108 Q92,126 65,126 Q38,126 24,108 Q8,80 20,46 Q26,6 65,6 Z",
                "url(#down)",
                "#28386c",
                4.4,
            )
            + curve(
                (
                    "M46,92 q5,7 10,0 M60,92 q5,7 10,0 M74,92 q5,7 10,0 M53,104 q5,7 10,0 M67,104 q5,7 10,0"
                    " M60,115 q5,6 10,0 M50,17 q4,5 8,0 M61,13 q4,5 8,0 M72,17 q4,5 8,0"
                ),
                "#6478ac",
                3.4,
            )
            + both(
                shape("M17,64 Q2,92 20,116 Q36,106 33,80 Z", "url(#down)", "#28386c", 4)
                + curve("M17,88 q5,5 9,0 M18,99 q5,5 9,0", "#6478ac", 3)
                + circle(44, 52, 23, "url(#disc)", "#8ca0d0", 3)
                + curve("M24,36 Q42,26 60,42", "#28386c", 6)
            )
            + look("#ffc81c", (44, 54), (86, 54), radius=13.5)
            + shape("M57,62 Q65,56 73,62 Q72,78 65,83 Q58,78 57,62 Z", "#3c4464", INK, 3.4)
            + curve("M62,64 Q65,62 67,64", "#fff", 2.6, 0.7)
        )
    )


def arctic_fox():
    return animals.canine(("#ffffff", "#dce8ff", "#90a8dc"), "#2c3c74", eyes="#2cb0a0", inner="#f8b8cc", slant=8)


def seal():
    whiskers = curve("M40,92 L16,86 M40,97 L14,99 M42,102 L20,112", "#fff", 2.6, 0.9)
    return alone(
        gradients(coat=("#c8f0f4", "#5c9cb4", "#24506c"), snout=("#ffffff", "#d0ecf0", "#8cb8c8"))
        + symbol(
            shape(
                "M65,10 Q110,12 116,62 Q120,98 100,114 Q84,124 65,124 Q46,124 30,114 Q10,98 14,62 Q20,12 65,10 Z",
                "url(#coat)",
                "#0c2c44",
                4.4,
            )
            + "".join(
                ellipse(x, y, r, r * 0.8, "#24506c", opacity=0.5) for x, y, r in ((42, 30, 6), (58, 22, 4), (88, 32, 5))
            )
            + both(whiskers + ellipse(51, 94, 20, 16, "url(#snout)", "#0c2c44", 3.4))
            + both(
                circle(42, 62, 14, "#0c0c1c", "#0c2c44", 3) + circle(47, 56, 5, "#fff") + circle(38, 68, 2.6, "#fff")
            )
            + shape("M53,82 Q65,74 77,82 Q75,93 65,95 Q55,93 53,82 Z", "#1c2438", INK, 3)
            + ellipse(61, 82.5, 4.6, 2.2, "#fff", opacity=0.8)
            + both("".join(circle(x, y, 1.9, "#24506c") for x, y in ((43, 94), (49, 100), (40, 101))))
            + curve("M65,95 V102 M56,106 Q61,110 65,104 Q69,110 74,106", "#0c2c44", 3)
            + shine(36, 36, 10, 5)
        )
    )


def northern_lights():
    """Over a bay."""
    veils = "".join(
        f'<path d="M{x},{y} Q{x + 13},{y - 18} {x + 26},{y - 4} T{x + 52},{y - 8} V{y - 46} Q{x + 38},{y - 56}'
        f' {x + 26},{y - 42} T{x},{y - 38} Z" fill="url(#{color})"/>'
        for x, y, color in ((12, 62, "veil1"), (62, 56, "veil2"), (34, 78, "veil1"))
    )
    return alone(
        gradients(
            dark=("#10083c", "#242c84", "#2c8c9c"),
            veil1=("#b060ff", "#4cf0b0", "#f0ffd0"),
            veil2=("#7a4cff", "#4ce0e8", "#e0fff0"),
            rock=("#ffffff", "#a0d0f0", "#4474b0"),
        )
        + symbol(
            circle(65, 65, 60, "url(#dark)", INK, 4.4)
            + '<clipPath id="round"><circle cx="65" cy="65" r="57"/></clipPath><g clip-path="url(#round)">'
            + veils
            + shape("M0,100 L24,66 L40,86 L58,70 L80,100 Z M66,100 L96,58 L134,100 Z", "url(#rock)", INK, 3)
            + '<rect y="96" width="130" height="40" fill="#0c4c74"/>'
            + curve("M20,104 H60 M76,104 H112 M34,113 H92", "#7cffd0", 4, 0.7)
            + "</g>"
            + "".join(shape(star(x, y, r, r * 0.3, 4), "#fff", "none", 0) for x, y, r in ((28, 26, 6), (98, 24, 7)))
            + curve("M14,46 Q24,20 48,12", "#fff", 4, 0.5)
        )
    )


def polar_star():
    """It shows the way."""
    return alone(
        gradients(cold=("#ffffff", "#a8fff0", "#2cb4c8"), warm=("#fffce0", "#ffe068", "#f0981c"))
        + symbol(
            shape(star(65, 65, 44, 15, 4), "url(#cold)", INK, 4, 1).replace(
                "<path", '<path transform="rotate(45 65 65)"'
            )
            + shape(star(65, 65, 62, 17, 4), "url(#warm)", INK, 4.4)
            + "".join(
                f'<path d="M65,65 L{65 + 62 * math.cos(a):.1f},{65 + 62 * math.sin(a):.1f}'
                f' L{65 + 12 * math.cos(a + 0.8):.1f},{65 + 12 * math.sin(a + 0.8):.1f} Z" fill="#b85c08"'
                ' opacity="0.35"/>'
                for a in (math.tau * i / 4 for i in range(4))
            )
            + circle(65, 65, 8, "#fff")
        )
    )


# ---- The sea at night


def aurora(name, colors, line, height, opacity):
    """A curtain of light, made of rays that stand on a line."""
    return alone(
        f'<linearGradient id="{name}" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="{colors[0]}"'
        f' stop-opacity="0"/><stop offset="0.45" stop-color="{colors[0]}" stop-opacity="0.5"/><stop offset="0.85"'
        f' stop-color="{colors[1]}" stop-opacity="0.95"/><stop offset="1" stop-color="#f4ffe0" stop-opacity="0"/>'
        "</linearGradient>"
        + "".join(
            f'<path d="M{x},{line(x):.1f} L{x + 14},{line(x + 14):.1f} V{line(x) - tall:.1f} H{x} Z"'
            f' fill="url(#{name})"'
            f' opacity="{opacity * (0.62 + 0.38 * math.sin(x * 0.19) * math.sin(x * 0.043 + 1)):.2f}"/>'
            for x in range(0, 1136, 14)
            for tall in (height * (0.78 + 0.22 * math.sin(x * 0.071) + 0.1 * math.sin(x * 0.31)),)
        )
    )


def iceberg(x, y, size, flip=1):
    """Its foot is in the water, and light lies on one side of it."""
    return alone(
        f'<g transform="translate({x} {y}) scale({size * flip:.2f} {size})">'
        + ellipse(0, 4, 92, 10, "#062048", opacity=0.5)
        + gradients(lit=("#ffffff", "#c8fff0", "#64c8dc"), dim=("#8cb8f0", "#4468b8", "#28407c"))
        + shape(
            "M-84,2 L-70,-46 L-46,-62 L-30,-112 L-2,-140 L22,-104 L40,-96 L58,-50 L74,-40 L84,2 Z", "url(#lit)", INK, 4
        )
        + '<path d="M-2,-138 L22,-104 L40,-96 L58,-50 L74,-40 L82,0 H22 L34,-44 L6,-82 Z" fill="url(#dim)"/>'
        + curve("M-46,-60 L-34,-34 L-52,0 M-30,-110 L-14,-84 L-34,-34 M6,-82 L-14,-84", "#3c8cb4", 3, 0.6)
        + curve("M-66,-42 L-45,-56 L-28,-106 L-6,-132", "#fff", 4.4, 0.9)
        + curve("M-98,8 H-40 M-14,12 H60 M76,7 H102", "#a8ffe0", 4, 0.7)
        + "</g>"
    )


def resting_walrus(x, y, size):
    """On a floe."""
    return alone(
        f'<g transform="translate({x} {y}) scale({size})">'
        + gradients(hide=("#e8a888", "#a85c48", "#5c2420"), ice=("#ffffff", "#c8f4f8", "#5cacd0"))
        + shape("M-88,-6 L-60,-20 H66 L92,-8 L78,16 H-72 Z", "url(#ice)", INK, 4)
        + curve("M-70,6 H-30 M-10,10 H50", "#3c8cb4", 3.4, 0.6)
        + shape(
            "M-58,-16 Q-66,-74 -20,-92 Q30,-88 56,-44 Q70,-30 84,-36 Q92,-22 76,-12 Q30,-8 -58,-16 Z",
            "url(#hide)",
            "#2c0c0c",
            4.4,
        )
        + shape("M-30,-18 Q-34,-44 -14,-46 Q4,-34 10,-14 Z", "url(#hide)", "#2c0c0c", 4)
        + curve("M10,-76 Q34,-64 48,-44", "#ffd8c0", 5, 0.5)
        + "</g>"
    ) + at(x - 22 * size, y - 92 * size, 0.72 * size, walrus())


def night_sea(game=None):
    far = (-40, 90), (90, 130), (200, 84), (330, 60), (790, 70), (930, 110), (1040, 140), (1170, 100)
    stars = "".join(
        f'<path d="{star(i * 263 % 1136, 8 + i * 97 % 310, 1.8 + i % 4 * 1.6, 0.8, 4)}" fill="#fff"'
        f' opacity="{0.5 + i % 4 * 0.15:.2f}"/>'
        for i in range(90)
    )
    shimmer = "".join(
        ellipse(
            i * 211 % 1136, 384 + i * 29 % 150, 66 - i % 5 * 9, 3.2, ("#6cffc0", "#b48cff")[i % 3 == 0], opacity=0.4
        )
        for i in range(44)
    )
    splash = "".join(
        curve(f"M{x},452 q{dx},-26 {dx * 2},-34", "#d8fff4", 6, 0.95)
        + circle(x + dx * 2.5, 410 - abs(dx), 4, "#e8fff8")
        for x, dx in ((196, 8), (178, 3), (160, -5), (212, 13))
    )
    return (
        alone(gradients(air=("#0a0430", "#1c1464", "#1c5c84", "#4cc0a8")) + f'<rect {FULL} fill="url(#air)"/>')
        + stars
        + aurora("far", ("#a04cf8", "#4cc8ff"), lambda x: 190 + 34 * math.sin(x / 150 + 2), 190, 0.6)
        + aurora("near", ("#8c4cf0", "#4cffa0"), lambda x: 292 + 46 * math.sin(x / 118) + 12 * math.sin(x / 37), 250, 1)
        + mountains(374, ("#8ca8e8", "#384c98", "#141c54"), "#e8fff8", far)
        + sea(372, ("#3cb8a8", "#145c84", "#0c1c50"), None)
        + shimmer
        + iceberg(30, 408, 0.8)
        + iceberg(1004, 404, 0.86, -1)
        + iceberg(226, 396, 0.42, -1)
        + splash
        + at(162, 396, 0.84, orca())
        + ellipse(180, 452, 46, 8, "#e8fff8", opacity=0.9)
        + resting_walrus(972, 462, 0.66)
        + iceberg(110, 560, 0.9)
        + iceberg(1060, 574, 1, -1)
    )


# ---- The machine


def frozen(game):
    """Its front, with ice on its upper edge and crystals at its corners."""
    width = 856
    cap = "M10,20 Q6,4 30,4 " + " ".join(
        f"Q{x + 20},{-4 + i % 2 * 4} {x + 40},5" for i, x in enumerate(range(30, width - 30, 40))
    )
    hanging = 9, 15, 7, 21, 10, 13, 6, 17, 8
    cap += f" Q{width - 4},4 {width - 10},18 " + " ".join(
        f"L{x + 16},14 Q{x + 11},{14 + hanging[i % 9] * 0.4:.1f} {x + 9},{14 + hanging[i % 9]}"
        f" Q{x + 7},{14 + hanging[i % 9] * 0.4:.1f} {x},13"
        for i, x in enumerate(range(width - 30, 14, -21))
    )

    def crystals(x, y, side, up):
        return "".join(
            f'<g transform="translate({x} {y}) rotate({turn * side * up}) scale(1 {up})">'
            + shape(f"M-8,8 L-9,{-high + 9} L0,{-high} L9,{-high + 9} L8,8 Z", "url(#crystal)", INK, 3)
            + f'<path d="M0,{-high} L9,{-high + 9} L8,8 H1 Z" fill="#2c7cc0" opacity="0.45"/></g>'
            for turn, high in ((64, 26), (26, 32), (-14, 24))
        )

    return (
        machine(game)
        + gradients(snow=("#ffffff", "#d8fff4", "#7cd8e0"), crystal=("#ffffff", "#a0ffe4", "#3ca8d8"))
        + shape(cap + " Z", "url(#snow)", "#1c5c8c", 2.2)
        + crystals(22, 430, 1, 1)
        + crystals(width - 22, 430, -1, 1)
    )


GAME = Game(
    "RudizeVorivu",
    "Polar Lights",
    ("#9cffc8", "#1c9c8c", "#24105c"),
    [orca, walrus, snowy_owl, arctic_fox, seal],
    wild=northern_lights,
    scatter=polar_star,
    scene=night_sea,
    pictures={"rudizevorivu/machine.png": (856, 452, lambda: frozen(GAME))},
    rules=(
        (
            "WildCard",
            (
                "Northern lights stand for every symbol but the polar star. Two on the middle reel bring respins: their"
                " reels stand still, and each further one adds a respin."
            ),
        ),
        ("Scatter", "Three polar stars anywhere bring eight free spins, and all wins are doubled."),
    ),
)
