"""On the yellow road to the emerald city."""
from draw import rounded, shape, star, symbol
from motifs import animals, both, circle, curve, ellipse, people, scenery, shine
from sheets import alone, gradients

INK = "#14241c"
GREENS = ("#f0fff0", "#8ce8a0", "#2c9c5c"), ("#b8ffc8", "#1cb060", "#064c2c")  # of walls and roofs


# ---- The travellers


def girl():
    return people.person(
        hair="braids",
        color="brown",
        eyes="#3a8ae0",
        wears="dress",
        cloth=("#e8f8ff", "#6ab8f4", "#2464b8"),
        edge="#0c2450",
        hat="bow",
        felt=("#e8f8ff", "#6ab8f4", "#2464b8"),
        mouth="smile",
        turn=0.4,
        tilt=3,
    )


def tin_man():
    metal = dict(tin=("#ffffff", "#c0d0e4", "#6a7c9a"), shade=("#dce8f8", "#8ca0bc", "#4a5a78"))
    rivets = both(circle(33, 96, 3, "url(#shade)", INK, 1.8) + circle(31, 52, 3, "url(#shade)", INK, 1.8))
    return animals.smaller(
        0.87,
        alone(
            gradients(**metal)
            + symbol(
                shape("M8,127 Q10,112 40,110 H90 Q120,112 122,127 Z", "url(#tin)", INK, 4)
                + rounded(48, 100, 34, 16, 3, "url(#shade)", INK, 3.4)
                + curve("M50,106 H80 M50,111 H80", INK, 2, 0.5)
                + both(ellipse(24, 74, 7, 11, "url(#shade)", INK, 3.4))
                + shape("M29,46 Q65,32 101,46 L103,92 Q98,108 65,109 Q32,108 27,92 Z", "url(#tin)", INK, 4)
                + rivets
                + shape("M40,84 V107 M90,84 V107", "none", INK, 2.4)
                + animals.look("#3a8ae0", (48, 68), (82, 68), radius=9.5)
                + curve("M38,54 Q47,47 57,53 M73,53 Q83,47 92,54", "#4a5a78", 5)
                + shape("M65,70 L74,87 H56 Z", "url(#shade)", INK, 3)
                + curve("M50,95 Q65,105 80,95", INK, 3.6)
                + both(ellipse(41, 87, 6, 4, "#ff8c9c", opacity=0.5))
                + shape(
                    "M60,-14 H70 L72,8 Q76,22 106,38 Q110,48 98,48 Q65,40 32,48 Q20,48 24,38 Q54,22 58,8 Z",
                    "url(#shade)",
                    INK,
                    4,
                )
                + curve("M62,10 Q58,26 36,38", "#fff", 4, 0.7)
                + shine(42, 62, 4, 9, 20)
            )
        ),
    )


def scarecrow():
    straw = "".join(
        curve(f"M{x},{y} l{dx},{dy}", "#7a4c04", 9) + curve(f"M{x},{y} l{dx},{dy}", "#ffd65c", 5)
        for x, y, dx, dy in (
            (34, 58, -18, 8),
            (32, 66, -20, 17),
            (36, 76, -16, 22),
            (96, 58, 18, 8),
            (98, 66, 20, 17),
            (94, 76, 16, 22),
            (46, 112, -20, 12),
            (84, 112, 20, 12),
            (56, 114, -8, 14),
            (74, 114, 8, 14),
        )
    )
    return animals.smaller(
        0.86,
        alone(
            gradients(
                sack=("#fff0cc", "#e8bc7c", "#a8743c"),
                felt=("#8ca4c8", "#4c6490", "#1c2c4c"),
                cloth=("#9cd87c", "#4c9c44", "#1c5424"),
            )
            + symbol(
                shape("M8,127 Q10,111 44,107 H86 Q120,111 122,127 Z", "url(#cloth)", INK, 4)
                + straw
                + shape("M65,34 Q100,36 100,72 Q98,108 65,110 Q32,108 30,72 Q30,36 65,34 Z", "url(#sack)", "#4c2c0c", 4)
                + curve("M46,106 Q65,114 84,106", "#7a4c04", 7)
                + curve("M46,106 Q65,114 84,106", "#d89c4c", 3.4)
                + both(circle(43, 86, 7, "#ff8c5c", opacity=0.5))
                + animals.look("#8c5c2c", (50, 68), (80, 68), radius=9)
                + shape("M65,74 L73,87 H57 Z", "#e8542c", "#5c1404", 3)
                + curve("M44,91 Q65,105 86,91", "#4c2c0c", 3.4)
                + curve("M50,90 l-2,8 M58,95 l-1,8 M72,95 l1,8 M80,90 l2,8", "#4c2c0c", 2.4)
                + curve("M36,78 l8,-4 M38,82 l6,-8", "#4c2c0c", 2, 0.5)
                + shape(
                    (
                        "M14,54 Q30,42 42,40 Q50,4 74,-18 Q92,-14 84,2 Q92,24 92,40 Q106,44 118,52 Q92,62 65,56 Q38,60"
                        " 14,54 Z"
                    ),
                    "url(#felt)",
                    "#0c1428",
                    4,
                )
                + curve("M43,42 Q66,52 91,42", "#d84c2c", 7)
                + curve("M56,22 Q62,6 74,-4", "#fff", 4, 0.35)
                + shape("M60,28 h14 v12 h-14 Z", "#d8a44c", "#4c2c0c", 2.6)
                + curve("M60,28 l-4,-3 M74,28 l4,-3 M60,40 l-4,3 M74,40 l4,3", "#4c2c0c", 2.2)
            )
        ),
    )


def brave_lion():
    mane = "".join(
        f'<path d="{star(65, 66, 64 - i * 6, 50 - i * 5, 17)}" fill="url(#{fill})" stroke="#4a1a04"'
        f' stroke-width="{4 - i * 2}" stroke-linejoin="round" transform="rotate({i * 10} 65 66)"/>'
        for i, fill in enumerate(("mane", "inner"))
    )
    face = animals.feline(("#fff0b0", "#ffc850", "#d8862a"), "#4a1a04", eyes="#4c9c3c", nose="#8c3c1c")
    bow = shape("M65,12 Q44,-8 38,8 Q40,24 65,17 Q90,24 92,8 Q86,-8 65,12 Z", "url(#ribbon)", "#4c0010", 3.4) + circle(
        65, 14, 5.4, "url(#ribbon)", "#4c0010", 2.6
    )
    return alone(
        gradients(
            mane=("#e88c3c", "#a84c14", "#6c2404"),
            inner=("#ffb45c", "#d8742c", "#9c4410"),
            ribbon=("#ff9a9a", "#e0243c", "#80041c"),
        )
        + symbol(mane + f'<g transform="translate(14.3 17) scale(0.78)">{face}</g>' + bow)
    )


def terrier():
    tufts = (
        "M65,20 Q80,12 88,22 Q104,22 106,38 Q120,50 112,66 Q122,82 108,94 Q104,112 86,112 Q76,124 65,118 Q54,124 44,112"
        " Q26,112 22,94 Q8,82 18,66 Q10,50 24,38 Q26,22 42,22 Q50,12 65,20 Z"
    )
    return alone(
        gradients(fur=("#8c84a0", "#443c54", "#181020"), light=("#c8bcd4", "#7c7090", "#443a54"))
        + symbol(
            both(
                shape("M22,50 Q6,22 20,4 Q44,8 54,30 Z", "url(#fur)", "#0c0814", 4)
                + shape("M27,40 Q18,22 24,13 Q36,18 44,30 Z", "#e89aa8", "none", 0)
            )
            + shape(tufts, "url(#fur)", "#0c0814", 4)
            + shape(
                "M65,66 Q86,60 98,76 Q104,96 86,106 Q74,118 65,112 Q56,118 44,106 Q26,96 32,76 Q44,60 65,66 Z",
                "url(#light)",
                "#241c30",
                3,
            )
            + animals.look("#a8642c", (46, 56), (84, 56), radius=9.5)
            + curve("M34,42 Q46,32 56,42 M74,42 Q84,32 96,42", "#a89cb8", 5)
            + ellipse(65, 76, 11, 8.6, "#14101c")
            + shine(61, 73, 4, 2.4)
            + curve("M65,85 V92 M48,91 Q56,101 65,92 Q74,101 82,91", "#0c0814", 3.6)
            + shape("M58,97 Q57,113 65,113 Q73,113 72,97 Q65,103 58,97 Z", "#ff7a8c", "#5c0c20", 2.8)
            + shape("M40,112 Q65,128 90,112 L92,121 Q65,137 38,121 Z", "url(#red)", "#4c0010", 3)
            + circle(65, 124, 5, "url(#gold)", "#5d2a04", 2)
        )
    )


# ---- What they find


def ruby_shoes():
    def shoe(x, y, turn):
        glitter = "".join(
            f'<path d="{star(px, py, r, r * 0.3, 4)}" fill="#fff" opacity="0.9"/>'
            for px, py, r in ((30, 52, 5), (52, 62, 4), (74, 70, 5), (16, 38, 4), (92, 72, 3.4))
        )
        return (
            f'<g transform="translate({x} {y}) rotate({turn})">'
            + shape("M4,52 L0,88 H13 L20,64 Z", "url(#dark)", "#3c0010", 3.6)
            + shape(
                "M0,20 Q10,14 18,24 Q32,50 62,52 Q98,56 106,74 Q108,86 94,87 H58 Q36,84 22,66 Q2,54 0,20 Z",
                "url(#ruby)",
                "#4c0014",
                4,
            )
            + curve("M8,26 Q24,56 60,60", "#ff9aac", 4, 0.8)
            + glitter
            + shape("M66,54 Q52,34 46,48 Q48,60 66,58 Q84,66 86,54 Q84,40 66,54 Z", "url(#red)", "#4c0014", 3)
            + circle(66, 56, 4.6, "#fff", "#4c0014", 2)
            + "</g>"
        )

    return alone(gradients(ruby=("#ff8ca0", "#e4163c", "#7c0420")) + symbol(shoe(26, 2, 4) + shoe(2, 30, -4)))


def city():
    """Of emerald."""
    return symbol(scenery.castle(65, 122, 0.4, *GREENS))


def witch_ball(face=""):
    """A crystal ball on its foot."""
    return alone(
        gradients(foot=("#b88cf0", "#6434a8", "#2c0c5c"), mist=("#f0fff4", "#7ce4b0", "#1c7c6c"))
        + symbol(
            shape("M34,104 H96 L106,124 Q65,134 24,124 Z", "url(#foot)", "#1c0438", 4)
            + curve("M36,113 Q65,120 94,113", "#ffd84a", 4)
            + circle(65, 58, 50, "url(#mist)", "#0c3c34", 4)
            + face
            + curve("M30,76 Q50,92 76,80 Q92,70 98,52", "#fff", 6, 0.3)
            + shine(45, 34, 15, 9)
        )
    )


def twister(turn=0.0):
    """It may turn, by parts of a whole one."""
    rings = "".join(
        ellipse(
            65 + (8 * (-1) ** i) * (i / 7) * (1 - 2 * abs((turn + i / 7) % 1 - 0.5)),
            14 + i * 15,
            58 - i * 7,
            15 - i * 1.5,
            "url(#wind)",
            "#34406c",
            3.4,
        )
        + curve(f"M{20 + i * 7},{18 + i * 15} q{30 - i * 4},{10 - i} {62 - i * 9},{2 - i * 0.4}", "#fff", 3, 0.75)
        for i in range(7, -1, -1)
    )
    return alone(gradients(wind=("#f4f8ff", "#a8b8e4", "#5c6ca8")) + symbol(rings))


# ---- The land


def road(y=640, far=(900, 372), color="#ffd84a"):
    """Of yellow bricks, from the lower edge to the city."""
    x, top = far
    rows = [top + (y - top) * (k / 9) ** 1.8 for k in range(10)]
    body = alone(
        gradients(bricks=("#ffe98c", color, "#d8941c"))
        + f'<path d="M{x - 10},{top} Q{x - 190},{top + 70} {x - 420},{y} H{x - 120} Q{x - 60},{top + 80} {x + 10},{top}'
        ' Z" fill="url(#bricks)" stroke="#8c5404" stroke-width="4"/>'
    )
    return body + "".join(
        curve(
            f"M{x - 12 - 410 * ((k / 9) ** 1.25):.0f},{row:.0f} H{x + 8 - 130 * (k / 9):.0f}",
            "#8c5404",
            1.5 + k * 0.3,
            0.45,
        )
        for k, row in enumerate(rows[1:-1], 1)
    )


def poppies(y=500, count=46):
    """In the grass, the larger the nearer they stand."""
    body = ""
    for i in range(count):
        depth = (i * 37 % count) / count
        x, base, r = i * 353 % 1136, y + depth * (640 - y), 5 + depth * 9
        body += (
            curve(f"M{x},{base:.0f} q3,{r:.0f} -1,{r * 2.6:.0f}", "#1c6c2c", r * 0.3)
            + "".join(
                circle(round(x + dx * r, 1), round(base + dy * r, 1), r * 0.72, "#e8203c", "#7c0418", r * 0.16)
                for dx, dy in ((-0.6, 0.1), (0.6, 0.1), (0, -0.5), (0, 0.5))
            )
            + circle(x, round(base), r * 0.36, "#2c1020")
        )
    return body


def emerald_city(game=None):
    return (
        scenery.sky("day", (240, 120))
        + scenery.clouds()
        + scenery.hills(340, ("#b8ecc8", "#6cc08c"), 0.8)
        + scenery.castle(1010, 420, 0.9, *GREENS)
        + scenery.hills(408, ("#c0f08c", "#54b44c", "#2c8c3c"), 2.6, 12)
        + road(far=(985, 414))
        + scenery.tree(92, 520, 290)
        + scenery.tree(212, 540, 180, leaves="green")
        + poppies(470)
    )


def streets(game=None):
    """Of the city, in the evening."""
    back = "".join(
        scenery.castle(x, base, size, *GREENS) for x, base, size in ((360, 380, 0.6), (568, 390, 0.8), (780, 380, 0.6))
    )
    lamps = "".join(scenery.lamp(x, 600, 250, "#d8ffb0") for x in (150, 986))
    return (
        scenery.sky("green night", (900, 90))
        + back
        + scenery.castle(86, 500, 1.1, *GREENS)
        + scenery.castle(1050, 500, 1.1, *GREENS)
        + scenery.tiles(480, "#a8f0b8", "#2c9c64")
        + road(far=(600, 482))
        + lamps
    )


def good_witch():
    return people.person(
        hair="wavy",
        color="golden",
        eyes="#3a9cf0",
        wears="gown",
        cloth=("#ffe8f8", "#ff9cd4", "#c04c94"),
        edge="#5c1444",
        hat="tiara",
        necklace="pearls",
        turn=-0.4,
        tilt=-3,
    )


def winged_monkey():
    wing = shape("M50,80 Q14,96 -8,74 Q-16,46 4,52 Q-14,24 4,6 Q30,20 50,60 Z", "url(#wing)", "#140c24", 3.6) + curve(
        "M44,74 Q18,58 2,24 M42,78 Q18,78 -2,62", "#140c24", 2.6, 0.5
    )
    hat = shape("M38,30 L42,2 Q65,-6 88,2 L92,30 Q65,20 38,30 Z", "url(#felt)", "#4c0010", 4) + curve(
        "M40,24 Q65,14 90,24", "#ffd84a", 5
    )
    return alone(
        gradients(wing=("#a8b0d8", "#5c6494", "#282c54"), felt=("#ff8c7c", "#d8283c", "#74041c"))
        + symbol(both(wing))
        + animals.smaller(0.84, animals.monkey() + hat)
    )
