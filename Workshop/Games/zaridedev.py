"""Cat Walk: cats who dress up."""
import math

from classic_kit import ClassicGame, film, heard, repeated, there_and_back
from draw import at, crown, headline, rounded, shape, star, symbol, text
from game_files import PICK_BEFORE_WELCOME, ByDevice, Machine, levels, make_lines
from layouts import CREAM, GOLD, SUMMARY, WELCOME, Node, label, layout, menu, page, plate, sprite
from motifs import animals, around, both, circle, curve, ellipse, north, scenery, treasures
from sheets import alone, gradients
from slot_kit import LINE_COLORS, called, win_line

ZONE = "zaridedev"
INK = "#2c0c2c"
COLORS = "#ffd0e8", "#d83c8c", "#4c0838"

# ---- Five cats, by their fur

FURS = {
    "grey": (("#e8ecf8", "#9ca4c0", "#545c7c"), "#1c2034", "#ffd02a"),
    "pink": (("#ffe0f4", "#ff9ad0", "#c83c90"), "#5c0c3c", "#4ab8f0"),
    "blue": (("#c8ecff", "#5cb0f0", "#1c5cb0"), "#08244c", "#a8f02a"),
    "white": (("#ffffff", "#f4f0fa", "#bcb4d4"), "#3c3458", "#3aa0f0"),
    "orange": (("#ffe0a8", "#ffa040", "#c8540c"), "#4c1c04", "#5cc43c"),
}


def cat(color, sleeps=False):
    fur, edge, eyes = FURS[color]
    lids = both(ellipse(44, 62, 14, 12.5, fur[1]) + curve("M32,63 Q44,73 56,63", edge, 4)) if sleeps else ""
    return animals.feline(fur, edge, eyes=eyes, pointed=True) + lids


def sitting(color, mood):
    """170 × 190; it waits, is proud, or sleeps."""
    fur, edge, _ = FURS[color]
    tail = "M132,172 Q172,160 158,120 Q152,104 140,112" if mood != "asleep" else "M126,178 Q160,178 152,156"
    light = (
        '<ellipse cx="85" cy="100" rx="84" ry="94" fill="url(#glow)"/>'
        + "".join(
            f'<path d="{star(x, y, r, r / 4, 4)}" fill="#fff"/>'
            for x, y, r in ((20, 40, 14), (152, 56, 12), (24, 134, 10), (146, 20, 9))
        )
        if mood == "proud"
        else ""
    )
    body = (
        curve(tail, edge, 22)
        + curve(tail, fur[1], 13)
        + shape("M44,186 Q30,120 85,106 Q140,120 126,186 Z", "url(#coat)", edge, 5)
        + shape("M64,186 Q60,142 85,130 Q110,142 106,186 Z", "#fffaf4", "none", 0)
        + "".join(
            shape(f"M{x - 17},187 Q{x - 20},168 {x},168 Q{x + 20},168 {x + 17},187 Z", "url(#coat)", edge, 4)
            + curve(f"M{x - 5},186 V178 M{x + 5},186 V178", edge, 3)
            for x in (60, 110)
        )
    )
    return (
        light
        + gradients(coat=fur)
        + symbol(body)
        + at(85, 80 if mood != "asleep" else 92, 0.92, cat(color, mood == "asleep"))
    )


# ---- What they wear: hats, glasses, ties and toys, five of each in a box of 130 × 130


def hat(kind):
    if kind == 0:
        return crown()
    if kind == 4:
        return symbol(
            curve("M65,70 L30,40 M65,70 L100,40", INK, 5)
            + "".join(
                shape(
                    (
                        f"M65,72 Q{65 + s * 20},30 {65 + s * 56},40 Q{65 + s * 62},72 {65 + s * 52},102"
                        f" Q{65 + s * 20},104 65,72 Z"
                    ),
                    "url(#red)",
                    INK,
                    5,
                )
                for s in (-1, 1)
            )
            + circle(65, 72, 14, "url(#redBall)", INK, 4)
        )
    top = {
        1: rounded(34, 18, 62, 78, 8, "url(#felt)", INK, 5) + rounded(34, 72, 62, 14, 2, "url(#red)", INK, 3),
        2: (
            shape("M65,2 L100,98 H30 Z", "url(#felt)", INK, 5)
            + "".join(
                circle(x, y, 6, c)
                for x, y, c in ((60, 40, "#ffe27a"), (76, 62, "#8cf0ff"), (54, 72, "#ff9ae8"), (66, 88, "#a8f07a"))
            )
            + circle(65, 6, 11, "url(#yellowBall)", INK, 3)
        ),
        3: (
            shape("M28,98 Q24,30 65,28 Q106,30 102,98 Z", "url(#felt)", INK, 5)
            + circle(65, 24, 14, "#fff", INK, 4)
            + rounded(22, 80, 86, 22, 10, "#fff", INK, 4)
        ),
    }[kind]
    felt = {
        1: ("#6c6490", "#2c2444", "#0c0818"),
        2: ("#b0e0ff", "#3c8cf0", "#0c2c94"),
        3: ("#c8ffa8", "#4cb83c", "#0c5c24"),
    }[kind]
    return gradients(felt=felt) + symbol(top + (ellipse(65, 98, 54, 10, "url(#felt)", INK, 5) if kind == 1 else ""))


def glasses(kind):
    color = ("#e8202c", "#1c1c2c", "#2c8cf0", "#f0a01c", "#c83cd8")[kind]
    lens = {
        0: lambda x: circle(x, 65, 24, color, INK, 5),
        1: lambda x: rounded(x - 26, 46, 52, 36, 10, color, INK, 5),
        2: lambda x: shape(star(x, 65, 32, 15), color, INK, 4),
        3: lambda x: shape(
            f"M{x},90 Q{x - 32},66 {x - 22},46 Q{x - 8},36 {x},52 Q{x + 8},36 {x + 22},46 Q{x + 32},66 {x},90 Z",
            color,
            INK,
            4,
        ),
        4: lambda x: shape(
            f"M{x - 28},52 Q{x},36 {x + 28},52 Q{x + 20},86 {x},86 Q{x - 20},86 {x - 28},52 Z", color, INK, 4
        ),
    }[kind]
    return symbol(
        curve("M52,62 Q65,54 78,62", INK, 6)
        + "".join(lens(x) + ellipse(x - 8, 56, 7, 4, "#fff", opacity=0.7) for x in (32, 98))
    )


def tie(kind):
    colors = (
        ("#ff9a8c", "#e01c2c", "#74000f"),
        ("#b0e0ff", "#2c8cf0", "#0a2c94"),
        ("#fff3a0", "#f0b01c", "#8c5004"),
        ("#c8ffa8", "#3cb03c", "#0a5424"),
        ("#f0c8ff", "#a83cec", "#4c0a94"),
    )[kind]
    wing = "M65,65 L22,36 Q10,65 22,96 Z M65,65 L108,36 Q120,65 108,96 Z"
    return gradients(silk=colors) + symbol(
        shape(wing, "url(#silk)", INK, 5)
        + rounded(52, 50, 26, 30, 8, "url(#silk)", INK, 5)
        + "".join(circle(x, y, 4, "#fff", opacity=0.85) for x, y in ((32, 58), (34, 78), (98, 58), (96, 78)))
    )


def yarn():
    return symbol(
        curve("M100,100 Q126,124 118,96", INK, 9)
        + curve("M100,100 Q126,124 118,96", "#ff7ac8", 4)
        + circle(62, 66, 46, "url(#purpleBall)", INK, 5)
        + curve(
            "M24,48 Q60,20 98,42 M18,66 Q60,36 106,62 M24,90 Q70,64 104,84 M40,26 Q30,70 60,110 M72,22 Q60,70 92,100",
            "#fff",
            4,
            0.6,
        )
    )


TOYS = yarn, north.fish, treasures.heart, treasures.gift, treasures.butterfly
WORN = {
    1: (hat, 85, 14, 0.62),
    2: (glasses, 85, 74, 0.72),
    3: (tie, 85, 134, 0.5),
    4: (lambda kind: TOYS[kind](), 138, 150, 0.48),
}


def worn(step, kind):
    """On a cat of 170 × 190."""
    draw, x, y, scale = WORN[step]
    return at(x, y, scale, draw(kind))


# ---- The stage


def catwalk(game=None):
    return alone(scenery.theatre()) + alone(
        gradients(carpet=("#ff8ac0", "#d81c6c", "#6c0838"))
        + shape("M440,420 H696 L900,650 H236 Z", "url(#carpet)", INK, 5)
        + "".join(
            circle(x, y, 7, "url(#bulbOn)", INK, 2)
            for i in range(7)
            for x, y in ((436 - i * 32, 436 + i * 34), (700 + i * 32, 436 + i * 34))
        )
    )


def wardrobe():
    """Where they dress."""
    wall = (
        '<linearGradient id="paper" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#7a1c5c"/><stop offset="1"'
        ' stop-color="#ff9ac8"/></linearGradient><rect width="1136" height="640" fill="url(#paper)"/>'
    )
    stripes = "".join(
        f'<rect x="{x}" width="36" height="640" fill="#fff" opacity="0.09"/>' for x in range(10, 1136, 72)
    )
    lights = "".join(
        circle(x, 24, 26, "url(#glow)") + circle(x, 24, 9, "url(#bulbOn)", INK, 2) for x in range(24, 1136, 64)
    )

    def shelf(y):
        return (
            f'<rect y="{y}" width="1136" height="22" fill="#b0703c" stroke="{INK}" stroke-width="4"/><rect y="{y + 22}"'
            f' width="1136" height="12" fill="{INK}" opacity="0.3"/>'
        )

    return (
        wall + stripes + alone(lights) + shelf(378) + '<path d="M0,540 H1136 V640 H0 Z" fill="#8c4c24"/>' + shelf(532)
    )


# ---- Films


def mouse(step):
    """72 × 139, upwards."""
    legs = (-1, 1, -1, 1)[step] * 7
    return curve(f"M36,100 Q{22 + legs},120 40,136", "#ff9ac0", 5) + symbol(
        "".join(
            ellipse(36 + s * 17, 62 + s * legs + 12, 7, 11, "#9ca4c0", INK, 3)
            + ellipse(36 + s * 16, 92 - s * legs, 7, 11, "#9ca4c0", INK, 3)
            for s in (-1, 1)
        )
        + ellipse(36, 78, 19, 31, "#b8c0d8", INK, 4)
        + "".join(circle(36 + s * 14, 36, 11, "#ffb0c8", INK, 4) for s in (-1, 1))
        + ellipse(36, 42, 15, 20, "#c8d0e8", INK, 4)
        + circle(36, 22, 4, "#ff5a8c", INK, 2)
        + circle(29, 36, 3, INK)
        + circle(43, 36, 3, INK)
    )


def runner(step):
    """A cat of 145 × 317, seen from above."""
    swing = 16 * math.sin(math.tau * step / 7)
    return (
        gradients(coat=FURS["orange"][0])
        + curve(f"M72,232 Q{56 - swing:.0f},270 {76 + swing:.0f},306", INK, 20)
        + curve(f"M72,232 Q{56 - swing:.0f},270 {76 + swing:.0f},306", "#ffa040", 12)
        + symbol(
            "".join(
                ellipse(72 + s * 40, 116 + s * swing, 13, 25, "url(#coat)", INK, 4)
                + ellipse(72 + s * 38, 212 - s * swing, 14, 27, "url(#coat)", INK, 4)
                for s in (-1, 1)
            )
            + ellipse(72, 166, 40, 78, "url(#coat)", INK, 5)
            + curve("M44,150 Q72,166 100,150 M42,176 Q72,192 102,176 M46,202 Q72,216 98,202", "#a8440c", 7)
        )
        + at(72, 66, 0.92, cat("orange"))
    )


def caption(step):
    """Over a reel, at half of 151 × 483."""
    return "".join(
        text(38, 62 + i * 56, 50 if (step + i) % 4 else 58, sign, "url(#gold)", "#5c0838", 9)
        for i, sign in enumerate("WILD")
    )


def column():
    """Behind it, 90 × 250."""
    return (
        gradients(pillar=("#ffb0d8", "#d83c8c", "#ffb0d8"))
        + rounded(2, 2, 86, 246, 10, "url(#pillar)", INK, 4)
        + rounded(7, 7, 76, 236, 7, "none", "url(#gold)", 3)
        + "".join(paw(x, y, 0.22, "#fff", 0.35) for x, y in ((26, 40), (62, 86), (26, 132), (62, 178), (26, 222)))
    )


def paw(x, y, size, color="#5c0838", opacity=1):
    return (
        f'<g transform="translate({x} {y}) scale({size})" opacity="{opacity}">'
        + ellipse(0, 16, 32, 26, color)
        + "".join(
            ellipse(px, py, 12, 16, color, turn=turn)
            for px, py, turn in ((-34, -8, -24), (-13, -26, -8), (13, -26, 8), (34, -8, 24))
        )
        + "</g>"
    )


def hope(step):
    """Around a reel, at half of 192 × 502."""
    return (
        '<filter id="soft"><feGaussianBlur stdDeviation="4"/></filter>'
        + f'<rect x="9" y="14" width="78" height="223" rx="8" fill="none" stroke="{("#ff5ab0", "#ffd23a")[step]}"'
        ' stroke-width="12" filter="url(#soft)"/>'
        + rounded(9, 14, 78, 223, 8, "none", "url(#gold)", 4)
        + "".join(
            circle(x, 22 + i * 23, 4, "url(#bulbOn)" if (i + step) % 2 else "#c83c7c", INK, 1)
            for i in range(10)
            for x in (9, 87)
        )
    )


def landing(step):
    """Light over a winning symbol, 165 × 152."""
    part = step / 5
    return (
        f'<g opacity="{1 - part:.2f}">'
        + rounded(6, 6, 153, 140, 16, "none", "#fff3a0", 4 + 10 * part)
        + "".join(
            f'<path d="{star(x, y, 16 - 8 * part, 4, 4)}" fill="#fff"/>' for x, y in around(82, 76, (74, 68), 8, part)
        )
        + "</g>"
    )


def curtain(step):
    """Before a stand, 150 × 130; it opens."""
    width = 75 - 14 * step

    def fold(x, way):
        return shape(
            f"M{x},0 H{x + way * width} Q{x + way * width * 0.7:.0f},70 {x + way * width},130 H{x} Z",
            "url(#velvet)",
            INK,
            4,
        ) + "".join(
            curve(
                f"M{x + way * width * part:.0f},6"
                f" Q{x + way * width * part * 0.8:.0f},70 {x + way * width * part:.0f},126",
                "#6c0020",
                4,
                0.6,
            )
            for part in (0.3, 0.6)
        )

    return gradients(velvet=("#ff8a8a", "#d01c3c", "#6c0020")) + fold(2, 1) + fold(148, -1)


def stand(is_active):
    """150 × 70, with a cushion."""
    return gradients(
        cushion=("#fff3a0", "#ffb01c", "#b06004") if is_active else ("#ffc0e0", "#e04c98", "#7c1050")
    ) + symbol(
        rounded(18, 34, 114, 32, 6, "url(#darkGold)", INK, 4)
        + shape("M8,18 Q75,2 142,18 Q150,32 142,42 Q75,54 8,42 Q0,32 8,18 Z", "url(#cushion)", INK, 4)
        + circle(8, 20, 6, "url(#gold)", INK, 2)
        + circle(142, 20, 6, "url(#gold)", INK, 2)
    )


# ---- The machine

PHONE, TABLET = (154, 110, 828, 456), (260, 152, 845, 471)
HINT, WAIT = 8, 9


def display(device):
    """How many free spins there are. While the player picks his, it says so."""
    left, bottom, width, _ = PHONE if device == "phone" else TABLET
    x, y = left + width / 2, bottom - 17
    return page(
        plate((380, 32), (x, y), tag=6),
        label(None, 21, (x - 40, y), "#ffec96", tag=1),
        sprite(f"{ZONE}/badge.png", (x + 150, y), color="#000000", opacity=110, visible=False, tag=20),
        sprite(f"{ZONE}/badge.png", (x + 150, y), tag=5),
        sprite("glow.png", (x + 150, y), visible=False, tag=21),
        label(None, 22, (x + 150, y + 1), "#ffffff", tag=2),
        plate((560, 32), (x, y), visible=False, tag=HINT),
        label("Touch a cat flap for your free spins!", 21, (x, y), "#ffec96", visible=False, tag=WAIT),
        size=(1136, 640) if device == "phone" else (1365, 768),
    )


def behind(device):
    return [] if device == "phone" else [sprite(f"{ZONE}/title.png", at=(682, 668), scale=0.85, tag=12)]


def flap():
    """In a door."""
    return (
        gradients(door=("#e8b07a", "#a8642c", "#5c3010"))
        + symbol(
            rounded(14, 4, 102, 122, 8, "url(#door)", INK, 5)
            + shape("M28,118 V66 Q28,34 65,34 Q102,34 102,66 V118 Z", "#2c1c4c", INK, 5)
        )
        + at(65, 84, 0.52, cat("grey"))
    )


def arrow():
    """Points down, 81 × 91."""
    return symbol(shape("M24,6 H57 V44 H74 L40,84 L7,44 H24 Z", "url(#red)", "#fff6c0", 5))


# ---- The popup of a mega win


def popup_pictures():
    def name(part):
        return f"zaridedev_mega_win_{part}.png"

    colors = "orange", "white", "grey"

    def coin(turn):
        return (
            '<g transform="scale(0.9) translate(4 4)">'
            + ellipse(30, 30, 27 if turn else 15, 27, "url(#gold)", "#5d2a04", 4)
            + (paw(30, 30, 0.36) if turn else "")
            + "</g>"
        )

    return (
        {
            name("background"): (
                760,
                330,
                lambda: '<ellipse cx="380" cy="165" rx="376" ry="160" fill="url(#glow)"/>'
                + gradients(board=COLORS)
                + rounded(60, 40, 640, 250, 40, "url(#board)", INK, 7)
                + rounded(72, 52, 616, 226, 32, "none", "url(#gold)", 6),
            ),
            name("title"): (
                420,
                360,
                lambda: symbol(
                    "".join(
                        headline(210, y, 130, word, INK, 28, "#a80c4c", 10)
                        for word, y in (("Mega", 118), ("Win!", 232))
                    )
                ),
            ),
            name("coins"): (
                180,
                120,
                lambda: at(56, 60, 0.8, treasures.coins()) + at(122, 66, 0.72, treasures.coins()),
            ),
            name("foreground"): (
                700,
                150,
                lambda: gradients(sill=("#ff9ad0", "#c82c7c", "#5c0838"))
                + rounded(6, 14, 688, 122, 34, "url(#sill)", INK, 7)
                + rounded(18, 26, 664, 98, 26, "#2c0420", "url(#gold)", 5),
            ),
            name("close_inactive"): (
                80,
                80,
                lambda: circle(40, 40, 34, "url(#red)", "#fff0c0", 5) + curve("M27,27 L53,53 M53,27 L27,53", "#fff", 8),
            ),
            name("close_active"): (
                80,
                80,
                lambda: circle(40, 42, 32, "url(#redBall)", "#fff0c0", 5)
                + curve("M28,30 L52,54 M52,30 L28,54", "#ffd0d0", 8),
            ),
        }
        | {name(f"cat_{i}"): (170, 190, lambda color=color: sitting(color, "awake")) for i, color in enumerate(colors)}
        | {
            name(f"cat_{i}_paw"): (
                50,
                90,
                lambda color=color: gradients(coat=FURS[color][0])
                + shape("M14,86 Q6,44 10,22 Q14,4 27,6 Q42,8 40,28 Q38,56 34,86 Z", "url(#coat)", FURS[color][1], 4)
                + paw(25, 20, 0.22, "#ff9ac0"),
            )
            for i, color in enumerate(colors)
        }
        | {name(f"coin_{i}"): (62, 62, lambda i=i: coin(i)) for i in (0, 1)}
    )


# ---- The bonus game: a cat is chosen, then dressed

CATS, STANDS = [(238 + 165 * i, 356) for i in range(5)], [(238 + 165 * i, 138) for i in range(5)]
MARKS = [(408 + 80 * i, 488) for i in range(5)]


def each(first, places, make):
    return [make(first + i, place) for i, place in enumerate(places)]


STATES = {"normal": "awake", "selected": "proud", "disabled": "asleep"}
GAME_PAGE = page(
    menu(
        *(
            Node(
                "SpriteMenuItem",
                **{key: f"{ZONE}_bonus/cat_{i}_{mood}.png" for key, mood in STATES.items()},
                anchor=(0.5, 0.5),
                position=place,
                tag=511 + i,
            )
            for i, place in enumerate(CATS)
        ),
        *(
            Node(
                "SpriteMenuItem",
                normal=f"{ZONE}_bonus/common/stand_normal.png",
                anchor=(0.5, 0.5),
                position=place,
                touchArea=(0, 0, 150, 160),
                tag=501 + i,
            )
            for i, place in enumerate(STANDS)
        ),
        tag=1,
    ),
    sprite(f"{ZONE}/paw.png", MARKS[0], scale=0.75, tag=531),
)
BACKGROUND = page(
    sprite(f"{ZONE}_wardrobe.png", (568, 320), scale=1.25),
    *each(521, MARKS, lambda tag, place: label(str(tag - 520), 24, place, "#ffd0e8", tag=tag)),
    label(None, 28, (568, 533), GOLD, stroke=3, width=800, tag=533),
    plate((300, 56), (568, 42)),
)


def prize(tag, place):
    return label(None, 42, place, CREAM, stroke=5, visible=False, tag=tag)


OVERLAY = page(
    *each(
        551,
        STANDS,
        lambda tag, place: sprite(f"{ZONE}_bonus/common/curtain/0001.png", (place[0], place[1] + 66), tag=tag),
    ),
    *each(561, CATS, prize),
    *each(571, STANDS, lambda tag, place: prize(tag, (place[0], place[1] + 70))),
    *each(
        581, CATS, lambda tag, place: sprite(f"{ZONE}/sleep.png", (place[0] + 40, place[1] + 50), opacity=0, tag=tag)
    ),
)
ANIMATION = page(
    label(None, 28, MARKS[0], "#ffffff", stroke=4, tag=532), label("0", 36, (568, 42), CREAM, stroke=3, tag=5000)
)
ON_STANDS = [
    page(*(step and sprite(f"{ZONE}_bonus/item_{step}_{i}.png", (x, y + 62)) for i, (x, y) in enumerate(STANDS)))
    for step in range(5)
]
BONUS = layout(
    (
        "The cats' wardrobe. Its pages are the welcome, the scene, the cats and stands, the"
        " numbers, the curtains, the summary, and what lies on the stands in each step."
    ),
    WELCOME,
    BACKGROUND,
    GAME_PAGE,
    ANIMATION,
    OVERLAY,
    SUMMARY,
    *ON_STANDS,
)


def bonus_pictures():
    found = {
        f"{ZONE}_bonus/cat_{i}_{mood}.png": (170, 190, lambda color=color, mood=mood: sitting(color, mood))
        for i, color in enumerate(FURS)
        for mood in STATES.values()
    }
    found |= {
        f"{ZONE}_bonus/common/stand_{state}.png": (150, 70, lambda state=state: stand(state == "active"))
        for state in ("normal", "active")
    }
    found |= repeated(
        f"{ZONE}_bonus/common/curtain/%04d.png", 1, 9, [(150, 130, lambda i=i: curtain(i)) for i in range(5)]
    )
    for step in WORN:
        for kind in range(5):
            found[f"{ZONE}_bonus/item_{step}_{kind}.png"] = (
                84,
                84,
                lambda step=step, kind=kind: at(42, 42, 0.62, WORN[step][0](kind)),
            )
            for color in range(5):  # it fits all of them
                found[f"{ZONE}_bonus/common/cats/{color}/{step}_{kind}.png"] = (
                    f"{ZONE}_bonus/common/cats/0/{step}_{kind}.png"
                    if color
                    else (170, 190, lambda step=step, kind=kind: worn(step, kind))
                )
    return found


# ---- The game

LINES = make_lines(5, 3, 35)
CAT_RULES = {"Icon6": "GreyCat", "Icon7": "PinkCat", "Icon8": "BlueCat", "Icon9": "WhiteCat", "Icon10": "OrangeCat"}
SOUNDS = {
    "autoplay": "button_click",
    "increase": "button_click",
    "decrease": "button_click",
    "payTable": "button_click",
    "bonusIcon": "slots_scatter",
    "scatterIcon": "slots_scatter",
    "bonusWin": "Gift_Free_Rounds",
    "scatterWin": "Gift_Free_Rounds",
    "goingCrazy": "slots_suspense",
    "regularWin": "slots_win",
    "megaWin": "Gift_Level_Up",
    "chooseScatter": "QZ_congrats",
    "scatterSummary": "Gift_Level_Up",
    "stopReel": "slots_reel_stop",
    "updateMultiplier": "MoneyFlare",
    "wildCard": "SB_startspin",
    "icon6": "coins",
    "icon7": "MoneyFlare",
    "icon8": "SB_collect",
    "icon9": "QZ_congrats",
    "icon10": "DB_winning_line",
    "bonus_good_pick": "coins",
    "bonus_bad_pick": "DB_stop_daily_bonus",
    "bonus_summary": "Gift_Level_Up",
}

GAME = ClassicGame(
    "ZariDedev",
    "Cat Walk",
    COLORS,
    [lambda color=color: cat(color) for color in ("orange", "white", "blue", "pink", "grey")],
    zone=ZONE,
    icon_size=(165, 152),
    cell=(165, 152),
    letters=5,
    films={
        f"Icon{i}": (f"animation/Icon{i}/%02d.png", 1, count)
        for i, count in ((6, 42), (7, 32), (8, 40), (9, 38), (10, 28))
    }
    | {
        "Bonus": ("animation/Bonus/%02d.png", 1, 22),
        "Scatter": ("animation/Scatter/%02d.png", 1, 27),
        "WildCard": ("animation/WildCard/%02d.png", 1, 15),
    },
    wild=yarn,
    scatter=flap,
    bonus=lambda: hat(1),
    scene=catwalk,
    icon=lambda: cat("orange"),
    backgrounds={"wardrobe": wardrobe},
    machine=Machine(
        lines=LINES,
        box=PHONE,
        tablet=TABLET,
        tablet_size=(1365, 768),
        icon_size=(165, 152),
        draws_lines=True,
        behind=behind,
        display=display,
    ),
    pictures={
        f"{ZONE}/line/{i + 1:02}.png": (
            300,
            165,
            lambda rows=rows, color=LINE_COLORS[i % 10]: win_line(rows, color, (60, 55)),
        )
        for i, rows in enumerate(LINES)
    }
    | {
        f"{ZONE}/frame/{i + 1:02}.png": (
            (
                83,
                76,
                lambda color=LINE_COLORS[i]: rounded(4, 4, 75, 68, 8, "none", INK, 6)
                + rounded(4, 4, 75, 68, 8, "none", color, 3.4),
            )
            if i < 10
            else f"{ZONE}/frame/{i % 10 + 1:02}.png"
        )
        for i in range(35)
    }
    | repeated(f"{ZONE}/animation/glow/%02d.png", 0, 12, [(165, 152, lambda i=i: landing(i)) for i in range(6)])
    | repeated(f"{ZONE}/animation/GoingCrazy/%d.png", 1, 2, [(96, 251, lambda i=i: hope(i)) for i in (0, 1)])
    | {f"{ZONE}/animation/wild animation/mouse/{i + 1:02}.png": (72, 139, lambda i=i: mouse(i)) for i in range(4)}
    | {f"{ZONE}/animation/wild animation/cat/{i + 1:02}.png": (145, 317, lambda i=i: runner(i)) for i in range(7)}
    | there_and_back(
        f"{ZONE}/animation/wild animation/text/%02d.png", 1, 13, [(76, 242, lambda i=i: caption(i)) for i in range(4)]
    )
    | {
        f"{ZONE}/common/animation/wild_animation/bg.png": (90, 250, column),
        f"{ZONE}/common/scatterArrow.png": (81, 91, arrow),
        f"{ZONE}/badge.png": (54, 54, lambda: circle(27, 27, 24, "url(#red)", "#fff0c0", 4)),
        f"{ZONE}/paw.png": (64, 64, lambda: circle(32, 32, 30, "url(#red)", "#fff0c0", 4)),
        f"{ZONE}/sleep.png": (40, 40, lambda: text(20, 34, 38, "Z", "#fff", INK, 6)),
    }
    | popup_pictures()
    | bonus_pictures(),
    settings={"Game": {"RoundCompletionActionSequence": PICK_BEFORE_WELCOME}},
    weights={"WildCard": 1.65},
    server={
        "Symbols": called(CAT_RULES) | {"Bonus": {"Reels": [1, 2, 3]}, "WildCard": {"Weight": 1.5}},
        "Features": {
            "FreeRounds": {"Picks": {"Rounds": [7, 10, 15], "Status": 1}},
            "Runs": {"Kind": "ExpandingWilds", "Reels": "Winning"},
        },
    },
    lobby={"ZoneData": {"BigWinMult": -1, "EpicWinMult": -1}},
    bonus_steps=levels(
        [5, 10, 15, 20, 25], [10, 20, 30, 50], [20, 40, 60, 100], [50, 100, 150, 250], [100, 200, 300, 500]
    ),
    files={"bonus.ccbi": BONUS},
    sounds={f"{ZONE}_{name}.wav": f"{file}.wav" for name, file in SOUNDS.items()}
    | {
        f"{ZONE}_normalRounds1.mp3": "Music/rounds_1.ogg",
        f"{ZONE}_normalRounds2.mp3": "Music/rounds_2.ogg",
        f"{ZONE}_freeRounds.mp3": "Music/free_rounds.ogg",
        f"{ZONE}_bonus_background.mp3": "Music/bonus_game.ogg",
    },
    texts={
        "pick_bonus_title": "The cats' wardrobe",
        "pick_bonus_rules": (
            "Choose a cat, and dress it for the show. All that it wears brings coins, until nothing fits any more."
        ),
        f"{ZONE}_game_over_caption": "The end",
    }
    | {
        f"{ZONE}_bonus_round_{i}_caption": words
        for i, words in enumerate(
            ("Choose your cat!", "A hat?", "And glasses?", "Now a bow tie!", "Something to hold!")
        )
    },
    symbol_size=(165, 152),
    plays={"all": {"speed": 25, "repeats": False}, "WildCard": None}
    | dict.fromkeys(("Bonus", "Scatter"), {"repeats": True}),
    look={
        "Margins": {"Below": 36, "Above": ByDevice(28, 92)},
        "Bonus": {"Seconds": 1.8, "Reels": [1, 2, 3]},
        "Scatter": {"Seconds": 2},
        "Anticipation": {
            "StoppingGap": 2,
            "Foreground": film(f"{ZONE}/animation/GoingCrazy/%d.png", speed=6),
            "ForegroundScale": (1.16, 1.1),
        },
        "Lines": {
            "PictureFormat": f"{ZONE}/line/%02d.png",
            "Seconds": 1.7,
            "SecondsTogether": 1.2,
            "SecondsAlone": 1.8,
            "Fade": 0.05,
            "OnlySeveralShowTogether": True,
        },
        "FrameFormat": f"{ZONE}/frame/%02d.png",
        "Foreground": {"Film": film(f"{ZONE}/animation/glow/%02d.png", speed=25, repeats=False), "Anchor": (0, 0)},
        "WinPopups": {"Mega": 15},
        "WinPopupsEndSounds": True,
        "MusicOfNormalRounds": [f"{ZONE}_normalRounds1.mp3", f"{ZONE}_normalRounds2.mp3"],
        "MusicOfFreeRounds": f"{ZONE}_freeRounds.mp3",
    },
    audio=heard(
        f"{ZONE}_%s.wav",
        {
            "increase lines": "increase",
            "decrease lines": "decrease",
            "open pay table": "payTable",
            "stop reel": "stopReel_%d",
            "bonus icon appeared": "bonusIcon",
            "scatter icon appeared": "scatterIcon",
            "going crazy reel": "goingCrazy",
            "regular win": "regularWin",
            "all lines animation": "",
            "mega win": "megaWin",
            "bonus win": "bonusWin",
            "scatter win": "scatterWin",
            "choose scatter": "chooseScatter",
            "scatter summary pop-up": "scatterSummary",
            "open autoplay panel": "autoplay",
            "close autoplay panel": "",
        },
    )
    | {
        "IconsAudio": {
            "GreyCat": f"{ZONE}_icon6.wav",
            "PinkCat": f"{ZONE}_icon7.wav",
            "BlueCat": f"{ZONE}_icon8.wav",
            "WhiteCat": f"{ZONE}_icon9.wav",
            "OrangeCat": f"{ZONE}_icon10.wav",
        }
    },
    rules=(
        (
            "WildCard",
            (
                "The ball of yarn stands for every symbol but the cat flap and the hat. When it wins, a cat runs after"
                " it, and its whole reel is wild."
            ),
        ),
        ("Scatter", "Three cat flaps anywhere bring 7, 10 or 15 free spins: open one of them. All wins are doubled."),
        ("Bonus", "Three hats on the middle reels lead to the cats' wardrobe."),
    ),
)
