"""Vault Wheel: arrows point at the slices of a prize wheel, and a wall of safes opens in the bonus game."""
import math

from classic_kit import repeated, there_and_back
from draw import at, headline, rounded, shape, star, symbol, text
from game_files import CHEER, CLICK, Board, picks
from layouts import (
    CREAM,
    GOLD,
    Node,
    label,
    layout,
    menu,
    node,
    page,
    plate,
    scene_page,
    sprite,
    stretched,
    summary,
    welcome,
)
from motifs import around, circle, curve, ellipse, figures, on_circle, people, scenery, sunbeams, treasures
from sheets import alone, gradients
from slot_kit import BoardGame

ZONE, PREFIX = "vivududi", "VivUdudi"
INK = "#2a0a2c"
COLORS = "#ffd0f4", "#a81c8c", "#34043c"

# ---- The wheel. Its slices have a width of 14.4 degrees and end at the rim; pictures of 61 × 240 stand on the middle

RADIUS, HUB, SLICE = 240, 52, 61
STEP = 360 / 25
SPECIAL = {
    "Strike": ("#ff8a7a", "#d81c24", "#6c0010"),
    "Bonus": ("#fff4a0", "#f8b81c", "#945404"),
    "Scatter": ("#d0ffa0", "#3cb82c", "#0c5010"),
    "ExtraWin": ("#a8f4ff", "#1ca8d8", "#044c74"),
    "X2": ("#f4c8ff", "#a83ce8", "#440874"),
    "X5": ("#ffc8a0", "#f0641c", "#7c2404"),
}
PLAIN = (("#f4a8e0", "#c8308c", "#6c0c48"), ("#b8c0ff", "#4c5cd8", "#1c1c74"), ("#ffb8b0", "#d84c6c", "#740c2c"))
# In the wheel's order: the number in the slice's name, its kind and value, and how often it comes.
SLICES = [
    (1, "Multiplier", 1, 15),
    (2, "Multiplier", 5, 5),
    (3, "Multiplier", 20, 1.2),
    (4, "Strike", 0, 8),
    (5, "Multiplier", 2, 9),
    (6, "Multiplier", 10, 2),
    (7, "Multiplier", 3, 8),
    (8, "X2", 2, 1.6),
    (10, "Multiplier", 2, 8),
    (11, "Multiplier", 50, 0.3),
    (12, "Scatter", 0, 0),
    (13, "Multiplier", 1, 15),
    (14, "Multiplier", 8, 2.5),
    (15, "Multiplier", 15, 2),
    (16, "ExtraWin", 3, 1.6),
    (17, "Multiplier", 2, 8),
    (18, "Strike", 0, 8),
    (19, "Multiplier", 5, 5),
    (20, "Multiplier", 25, 0.8),
    (9, "X5", 5, 0.6),
    (21, "Multiplier", 3, 7),
    (22, "Multiplier", 10, 2),
    (23, "Bonus", 0, 0),
    (24, "Multiplier", 8, 2.5),
    (25, "Multiplier", 100, 0.1),
]


def wedge(fill, outline=INK, line=2.4, more=""):
    x, y, half = SLICE / 2, RADIUS, math.radians(STEP / 2)

    def corner(radius, side):
        return f"{x + side * radius * math.sin(half):.2f},{y - radius * math.cos(half):.2f}"

    return (
        f'<path d="M{corner(HUB - 8, -1)} L{corner(RADIUS, -1)} A{RADIUS},{RADIUS} 0 0 1 {corner(RADIUS, 1)}'
        f' L{corner(HUB - 8, 1)} Z" fill="{fill}" stroke="{outline}" stroke-width="{line}"'
        f' stroke-linejoin="round"{more}/>'
    )


def inside(body):
    return f'<clipPath id="slice">{wedge("#fff")}</clipPath><g clip-path="url(#slice)">{body}</g>'


def sign(kind):
    """In a box of 130 × 130."""
    if kind == "Strike":
        return symbol(
            curve("M30,30 L100,100 M100,30 L30,100", INK, 34) + curve("M30,30 L100,100 M100,30 L30,100", "#ffffff", 21)
        )
    if kind == "Bonus":
        return safe(True)
    if kind == "Scatter":
        return symbol(shape(star(65, 65, 60, 27), "url(#gold)", INK, 6) + text(65, 78, 30, "FREE", "#fff", INK, 8))
    if kind == "ExtraWin":
        return symbol(
            "".join(
                f'<g transform="rotate({turn} 65 110)">'
                + shape("M65,100 L44,62 H56 V18 H74 V62 H86 Z", "url(#gold)", INK, 5)
                + "</g>"
                for turn in (-34, 34, 0)
            )
        )
    return symbol(text(65, 92, 84, kind, "#fff", INK, 14))


def slice_picture(kind, tone):
    fill = SPECIAL.get(kind) or PLAIN[tone]
    name = f"slice{kind}{tone}"
    return (
        gradients(**{name: fill})
        + wedge(f"url(#{name})")
        + (at(SLICE / 2, 42, 0.36, sign(kind)) if kind in SPECIAL else "")
    )


def shine(step):
    y = 260 - step * 70
    return inside(f'<rect y="{y - 60}" width="{SLICE}" height="120" fill="#fff" opacity="0.55"/>') + wedge(
        "none", "#fff6c0", 4
    )


def strike(step):
    return (
        wedge(("#ff1c24", "#8c0010", "#ffd0c0")[step], "#fff", 3, ' fill-opacity="0.7"')
        + at(SLICE / 2, 42, 0.36 + 0.05 * step, sign("Strike"))
        + at(SLICE / 2, 110, 0.24, sign("Strike"))
    )


def fire(step):
    flames = "".join(
        f'<path d="M{x - 13},{240} Q{x - 22},{y + 60} {x + (step + i) % 3 * 6 - 6},{y}'
        f' Q{x + 22},{y + 60} {x + 13},{240} Z" fill="{color}" opacity="0.8"/>'
        for i, (x, y, color) in enumerate(
            (
                (12, 30, "#ff5c1c"),
                (48, 44, "#ff5c1c"),
                (30, 10 + step * 6, "#ff9c1c"),
                (20, 90, "#ffe27a"),
                (40, 70 + step * 8, "#ffe27a"),
            )
        )
    )
    return inside(flames) + wedge("none", "#ffe27a", 4)


def factor(kind, step):
    return (
        wedge("#fff", "#fff6c0", 5, f' fill-opacity="{0.2 + 0.15 * step}"')
        + at(SLICE / 2, 60 + 12 * step, 0.34 + 0.07 * step, sign(kind))
        + "".join(
            f'<path d="{star(8 + i * 23 % 46, 30 + (i * 47 + step * 30) % 180, 8, 2, 4)}" fill="#fff"/>'
            for i in range(6)
        )
    )


def blink(step):
    return wedge("#fff", "#fff6c0", 4, f' fill-opacity="{(0, 0.3, 0.6, 0.3)[step]}"')


def lamp(step):
    """22 × 22."""
    return circle(11, 11, 10, "url(#glow)", opacity=max(0, 1 - step / 4)) + circle(
        11, 11, 6, "url(#bulbOn)" if step < 3 else "url(#bulbOff)", INK, 2
    )


def rim():
    """560 × 560, below the slices."""
    return circle(280, 280, 266, INK) + circle(280, 280, 262, "url(#gold)") + circle(280, 280, 243, INK)


def hub():
    """124 × 124."""
    return (
        gradients(hub1=COLORS)
        + symbol(circle(62, 62, 56, "url(#gold)", INK, 5) + circle(62, 62, 44, "url(#hub1)", INK, 4))
        + at(62, 62, 0.52, safe(True))
    )


ARROWS = (
    ("#ffb0a0", "#e8202c", "#780010"),
    ("#fff4a0", "#f8b81c", "#945404"),
    ("#d0ffa0", "#3cb82c", "#0c5010"),
    ("#a8e8ff", "#2080e8", "#082c80"),
    ("#f0c0ff", "#a040e0", "#400878"),
)


def arrow(number, step=0):
    """44 × 56, its point is below."""
    return (
        (circle(22, 26, 24, "url(#glow)", opacity=0.3 * step) if step else "")
        + gradients(**{f"arrow{number}": ARROWS[number]})
        + shape("M22,54 L6,26 Q4,6 22,4 Q40,6 38,26 Z", f"url(#arrow{number})", INK, 3.6)
        + circle(22, 20, 8, "#fff" if step else "url(#gold)", INK, 2.6)
    )


# ---- The show


def safe(is_golden, opened=0.0):
    """In a box of 130 × 130; the door swings to the left."""
    body = ("#fff4a0", "#f0b01c", "#8c4c04") if is_golden else ("#e8ecf8", "#9ca4c0", "#4c5474")
    name = "vault" + ("Gold" if is_golden else "Gray")
    width = 88 * (1 - opened)
    wheel = "".join(
        curve(f"M{21 + width / 2:.0f},62 l{0.26 * width * math.cos(a):.1f},{23 * math.sin(a):.1f}", INK, 5)
        for a in (math.tau * i / 6 for i in range(6))
    )
    return gradients(**{name: body}) + symbol(
        rounded(8, 8, 114, 108, 12, f"url(#{name})", INK, 5)
        + rounded(20, 20, 90, 84, 7, "#1c0820", INK, 3)
        + (
            ellipse(65, 84, 38, 20, "url(#glow)")
            + "".join(
                ellipse(x, y, 12, 6, "url(#gold)", "#5d2a04", 2)
                for x, y in ((44, 92), (65, 94), (86, 92), (54, 84), (76, 84))
            )
            if opened and is_golden
            else ""
        )
        + (
            rounded(21, 21, max(width, 8), 82, 6, f"url(#{name})", INK, 4)
            + (
                wheel + circle(21 + width / 2, 62, 9, "url(#gold)" if not is_golden else "url(#red)", INK, 3)
                if width > 40
                else ""
            )
        )
        + rounded(18, 114, 22, 12, 3, INK)
        + rounded(90, 114, 22, 12, 3, INK)
    )


def host(draw=people.person, **more):
    return draw(
        **dict(
            lady=False,
            skin="tanned",
            hair="slick",
            color="black",
            eyes="#3a8ae0",
            wears="suit",
            cloth=("#8c7ad0", "#4c2c98", "#1c0c48"),
            edge="#0c0424",
            mouth="grin",
            brows="raised",
        )
        | more
    )


def hostess(draw=people.person, **more):
    return draw(
        **dict(
            hair="wavy",
            color="golden",
            eyes="#2c9ce0",
            wears="gown",
            cloth=("#ffa8e0", "#e8308c", "#7c0840"),
            edge="#44041c",
            necklace="pearls",
            earrings="gold",
            mouth="laugh",
        )
        | more
    )


def microphone():
    return (
        curve("M4,26 L-4,-18", INK, 13)
        + curve("M4,24 L-4,-16", "#5c4c8c", 7)
        + circle(-6, -28, 14, "#d8dcf0", INK, 4)
        + curve("M-16,-32 H4 M-18,-25 H6 M-10,-40 V-17 M-2,-40 V-17", INK, 1.6, 0.5)
    )


def gesturing(who, step, **more):
    """With a microphone; the other hand moves."""
    arms = ((24, -112, "fist"), (42, 158 + 9 * step, "open"))
    return who(
        lambda **look: figures.standing(arms, (microphone(), ""), shadow=False, **look), tilt=4 * step - 4, **more
    )


def at_desk(who, step):
    """200 × 330, behind a desk with lamps."""
    lights = "".join(
        circle(26 + i * 30, 208, 7, "url(#bulbOn)" if (i + step) % 2 else "url(#bulbOff)", INK, 2) for i in range(6)
    )
    return (
        '<clipPath id="aboveDesk"><rect width="200" height="250"/></clipPath><g clip-path="url(#aboveDesk)">'
        + figures.placed(100, 385 * 1.14 - 58, 1.14, gesturing(who, step))
        + "</g>"
        + gradients(desk=COLORS)
        + shape("M10,190 H190 L176,322 H24 Z", "url(#desk)", INK, 5)
        + rounded(4, 184, 192, 24, 8, "url(#gold)", INK, 4)
        + lights
        + shape(star(100, 264, 38, 16), "url(#gold)", INK, 4)
    )


def marquee(x, y, word):
    """Hangs from above: half of the game's name in lamps, 132 wide."""
    lamps = [(k * 15, v) for k in range(-4, 5) for v in (-37, 37)] + [
        (h, k * 18) for k in (-1, 0, 1) for h in (-62, 62)
    ]
    return alone(
        gradients(sign=("#5c1478", "#34084c", "#1c0434"))
        + f'<g transform="translate({x} {y})">'
        + curve("M-44,-40 V-240 M44,-40 V-240", INK, 8)
        + curve("M-44,-40 V-240 M44,-40 V-240", "#d8a83c", 3.4)
        + circle(0, 0, 96, "url(#glow)", opacity=0.55)
        + rounded(-70, -45, 140, 90, 20, "url(#gold)", INK, 5)
        + rounded(-55, -30, 110, 60, 11, "url(#sign)", INK, 4)
        + "".join(circle(*place, 4.6, "url(#bulbOn)", "#7c4413", 1.8) for place in lamps)
        + text(0, 13, 38, word, "#fff6dc", "#e8308c", 8, "Lobster Two")
        + "</g>"
    )


def treasure(x, base, *things):
    """A heap in a corner of the stage; each thing has its place there, its size and its drawing."""
    return ellipse(x, base, 78, 11, "#0c0218", opacity=0.45) + "".join(
        at(x + dx, base + 6 - dy - 62 * size, size, drawing) for dx, dy, size, drawing in things
    )


def studio(game=None):
    """The wheel turns in its middle, and the hosts have their desks beside it."""
    beams = "".join(
        scenery.spotlight(x, -20, to, color, 170)
        for x, to, color in (
            (60, (330, 560), "#ff9af0"),
            (1076, (806, 560), "#9ad8ff"),
            (330, (150, 560), "#ffe27a"),
            (806, (986, 560), "#ffb07a"),
        )
    )
    ring = "".join(circle(x, y, 5, "url(#bulbOn)", "#7c4413", 1.8) for x, y in around(568, 310, 193, 48))
    stage = "M-10,452 Q568,380 1146,452"
    return (
        '<radialGradient id="wall" cx="0.5" cy="0.45" r="0.75"><stop offset="0" stop-color="#ff5cb8"/>'
        '<stop offset="0.5" stop-color="#8c1ca0"/><stop offset="1" stop-color="#2c0650"/></radialGradient>'
        '<rect width="1136" height="640" fill="url(#wall)"/>'
        + sunbeams(568, 310, 760, 20, wide=math.tau / 40, color="#ffd0f8", opacity=0.13)
        + alone(beams)
        + "".join(
            f'<path d="{star(30 + i * 137 % 1090, 40 + i * 83 % 360, 5 + i % 3 * 3, 1.8, 4)}" fill="#fff"'
            f' opacity="{0.3 + i % 3 * 0.2:.1f}"/>'
            for i in range(40)
        )
        + gradients(floor=("#a83cc8", "#5c1484", "#240440"))
        + f'<path d="{stage} V650 H-10 Z" fill="url(#floor)"/>'
        + curve(" ".join(f"M{568 + k * 62},400 L{568 + k * 128},640" for k in range(-9, 10)), "#f08cf0", 3, 0.28)
        + curve(stage, INK, 13)
        + curve(stage, "#ffd84a", 7)
        + circle(568, 310, 193, "none", INK, 20)
        + circle(568, 310, 193, "none", "#c8308c", 13)
        + ring
        + marquee(300, 220, "Vault")
        + marquee(836, 220, "Wheel")
        + treasure(
            164,
            478,
            (-24, 70, 0.5, treasures.gold_bars()),
            (-24, 0, 0.64, safe(True, 0.6)),
            (22, -6, 0.5, treasures.money_bag()),
        )
        + treasure(
            964,
            478,
            (18, 0, 0.64, safe(False)),
            (18, 66, 0.5, treasures.coins()),
            (-20, -6, 0.52, treasures.gold_bars()),
        )
        + alone(scenery.curtain(width=150))
    )


def vault():
    """A wall of steel."""
    plates = "".join(
        rounded(x * 142, y * 128, 142, 128, 10, ("#4c4474", "#443c6c", "#544c80")[(x + y * 2) % 3], "#241c44", 4)
        + "".join(circle(x * 142 + dx, y * 128 + dy, 4, "#8c84b8") for dx in (14, 128) for dy in (14, 114))
        for x in range(8)
        for y in range(5)
    )
    return alone(plates) + (
        '<radialGradient id="lit" cx="0.5" cy="0.5" r="0.7"><stop offset="0" stop-color="#ffd8f4"'
        ' stop-opacity="0.35"/><stop offset="1" stop-color="#0c0420" stop-opacity="0.7"/></radialGradient>'
        '<rect width="1136" height="640" fill="url(#lit)"/>'
    )


def coin(step, size=64):
    turned = abs(math.cos(math.pi * step / 10))
    middle, width = size / 2, max(0.12, turned) * (size / 2 - 4)
    return ellipse(middle, middle, round(width, 1), size / 2 - 4, "url(#gold)", "#7a3c04", 3) + (
        text(middle, middle + 9, 26, "$", "#a85c08", "#fff6c0", 2) if turned > 0.7 else ""
    )


def you_win(step):
    """300 × 84."""
    return headline(150, 60, 60, "YOU WIN!", "#3a0a02", 16, "#fff6dc", 4) + "".join(
        f'<path d="{star(30 + (i * 61 + step * 53) % 250, 14 + i * 29 % 56, 12, 2.4, 4)}" fill="#fff"/>'
        for i in range(4)
    )


# ---- The board


def rotated(radius, turn):
    angle = math.radians(turn)
    return round(radius * math.sin(angle), 2), round(radius * math.cos(angle), 2)


def wheel_node():
    parts = []
    for place, (number, kind, _, _) in enumerate(SLICES):
        turn = round(place * STEP, 2)
        lamp_ = sprite(f"dot/effectsDot_0{place % 10}.png", (SLICE / 2, RADIUS + 10), tag=203)
        parts.append(
            Node(
                "Sprite",
                lamp_,
                frame=f"{ZONE}/slice{number:02}.png",
                anchor=(0.5, 0),
                position=(0, 0),
                rotation=turn,
                tag=101 + place,
            )
        )
    values = [
        label(
            " ",
            20,
            rotated(RADIUS - 8, place * STEP),
            "#ffffff",
            anchor=(0.5, 1),
            rotation=round(place * STEP, 2),
            align="center",
            z=20,
            tag=201 + place,
        )
        for place, (_, kind, _, _) in enumerate(SLICES)
        if kind == "Multiplier"
    ]
    return node(sprite(f"{ZONE}/rim.png"), *parts, *values, tag=100)


def board(position, scale, hosts):
    arrows = [
        Node(
            "Sprite",
            frame=f"arrow/effectsArrow{i % 5 + 1}_00.png",
            anchor=(0.5, -RADIUS / 56 / 0.78),
            position=(0, 0),
            scale=0.78,
            rotation=(i % 5 - 2) * 3,
            tag=301 + i,
        )
        for i in range(10)
    ]
    counts = [
        node(label("X2", 30, (0, 184), GOLD, stroke=4, tag=1), visible=False, z=6, tag=321 + i) for i in range(10)
    ]
    popup = node(
        stretched("plate.png", (28, 27, 28, 27), (320, 124), (0, -4)),
        sprite("win/01.png", (0, 28), scale=0.8, tag=201),
        label("0", 46, (0, -28), CREAM, stroke=4, tag=202),
        z=5,
        tag=200,
    )
    return node(
        sprite("host/Man_0001.png", (-hosts, -110), tag=10001),
        sprite("hostess/Girl_0001.png", (hosts, -110), tag=10000),
        wheel_node(),
        *arrows,
        sprite(f"{ZONE}/hub.png"),
        *counts,
        popup,
        label(" ", 64, (0, -124), GOLD, stroke=6, z=6, tag=2024),
        label(" ", 60, (0, -124), GOLD, stroke=6, z=6, tag=2025),
        at=position,
        scale=scale,
        tag=10,
    )


# Each arrow plays for three bets.
BAR = Node(
    "Layout",
    label("TOTAL", 15, (368, 84), "#ffd86e"),
    label(None, 17, (444, 84), CREAM, tag=11),
    file="Layouts/board_control_bar.ccbi",
)


def scene_layout(device):
    size, position, scale, scenery_scale, info = (
        ((1136, 640), (568, 331), 0.78, 1.25, (932, 530))
        if device == "phone"
        else ((1024, 768), (512, 394), 0.97, 1.5, (850, 650))
    )
    left, height = info
    return layout(
        f"The show on a {device}. Its pages are the wheel, the control bar, and what is told in free rounds.",
        page(
            sprite(f"{ZONE}_scene.png", (size[0] / 2, size[1] / 2), scale=scenery_scale),
            board(position, scale, 440 if device == "phone" else 395),
            size=size,
        ),
        BAR,
        page(
            stretched("game_bar/win.png", (30, 29, 30, 29), (300, 48), (left, height)),
            label(None, 21, (left - 36, height), CREAM, tag=1),
            label(None, 24, (left + 112, height), "#ff7878", tag=2),
            size=size,
        ),
        size=size,
    )


# ---- The bonus game: a list of prizes, 25 safes, and the hostess

SAFES = [(406 + column * 82, 494 - row * 86) for row in range(5) for column in range(5)]
PRIZES = [(200 + place // 13 * 100, 508 - place % 13 * 33) for place in range(25)]
GAMEPLAY = page(
    plate((206, 452), (250, 310)),
    node(*(label("0", 19, place, CREAM) for place in PRIZES), name="prizes"),
    menu(
        *(
            Node("SpriteMenuItem", normal="vivududi_bonus_gray_safe.png", anchor=(0.5, 0.5), position=place)
            for place in SAFES
        ),
        name="safes",
    ),
    sprite("vivududi_bonus_girl_0.png", (888, 350), name="girl"),
    plate((206, 90), (884, 150)),
    label("YOUR WIN", 18, (884, 172), "#dcc8ff"),
    label("0", 32, (884, 138), GOLD, stroke=3, width=None, name="total"),
    plate((520, 46), (568, 48)),
    label(" ", 24, (568, 48), CREAM, name="tip"),
    sprite("glow.png", (568, 320), scale=1.2, visible=False, name="light"),
    label("3", 150, (568, 320), GOLD, stroke=8, visible=False, name="countdown"),
)
WELCOME, SUMMARY = welcome(), summary(700, 701, 702, 704)
BONUS = layout(
    "The vault. Its pages are the scene, the welcome, the safes and the summary.",
    scene_page(f"{ZONE}_vault.png"),
    WELCOME,
    GAMEPLAY,
    SUMMARY,
)


# ---- Pictures


def small_safe(is_golden, opened=0.0):
    """78 × 78."""
    return at(39, 39, 0.58, safe(is_golden, opened))


def girl(step):
    """From the head to the knees, 240 × 360."""
    drawn = gesturing(hostess, step * 2 / 3, mouth="laugh" if step % 2 else "lips")
    return figures.placed(120, 385 * 1.2 - 60, 1.2, drawn)


def film(form, first, count, size, draw, steps):
    return repeated(form, first, count, [(*size, lambda i=i: draw(i)) for i in range(steps)])


def swaying(form, first, count, size, draw, steps):
    return there_and_back(form, first, count, [(*size, lambda i=i: draw(i)) for i in range(steps)])


WEDGE = SLICE, RADIUS
PICTURES = {
    f"{ZONE}/slice{number:02}.png": (*WEDGE, lambda kind=kind, place=place: slice_picture(kind, place % 3))
    for place, (number, kind, _, _) in enumerate(SLICES)
}
PICTURES |= {
    f"{ZONE}/rim.png": (560, 560, rim),
    f"{ZONE}/hub.png": (124, 124, hub),
    "itemFading.png": (*WEDGE, lambda: wedge("#0c0218", "#0c0218", 2, ' opacity="0.62"')),
    "qw_outline.png": (*WEDGE, lambda: wedge("#fff6c0", "#ffe27a", 6, ' fill-opacity="0.25"')),
    "vivududi_star.png": (60, 60, lambda: shape(star(30, 30, 27, 12), "url(#gold)", "#7a3c04", 3)),
    **{f"dot/effectsDot_0{i}.png": (22, 22, lambda i=i: lamp(i)) for i in range(10)},
}
PICTURES |= (
    film("lightItem/effectsLight_%02d.png", 0, 39, WEDGE, shine, 5)
    | film("strike/animItemStrike_%02d.png", 0, 18, WEDGE, strike, 3)
    | film("fireItem/effectsFire_%02d.png", 0, 25, WEDGE, fire, 4)
)
PICTURES |= (
    film("blink/effectsBlink_%02d.png", 0, 19, WEDGE, blink, 4)
    | film("X2/effectsX2_%02d.png", 0, 43, WEDGE, lambda i: factor("X2", i), 4)
    | film("X5/effectsX5_%02d.png", 0, 43, WEDGE, lambda i: factor("X5", i), 4)
    | film("win/%02d.png", 1, 50, (300, 84), you_win, 5)
)
for _number in range(5):
    PICTURES |= swaying(
        f"arrow/effectsArrow{_number + 1}_%02d.png", 0, 29, (44, 56), lambda i, number=_number: arrow(number, i), 4
    )
PICTURES |= swaying("host/Man_%04d.png", 1, 62, (200, 330), lambda i: at_desk(host, i), 3) | swaying(
    "hostess/Girl_%04d.png", 1, 70, (200, 330), lambda i: at_desk(hostess, i), 3
)
PICTURES |= {
    f"safe/{i + 1}.png": (300, 300, lambda i=i: f'<g transform="translate(14 14) scale(2.1)">{safe(True, i / 5)}</g>')
    for i in range(5)
} | {f"coin/{i + 1:02}.png": (64, 64, lambda i=i: coin(i)) for i in range(10)}
PICTURES |= {f"{ZONE}_bonus_coin_{i}.png": f"coin/{i + 1:02}.png" for i in range(10)} | {
    f"{ZONE}_bonus_{look}_safe.png": (78, 78, lambda golden=golden: small_safe(golden))
    for look, golden in (("golden", True), ("gray", False))
}
PICTURES |= {
    f"{ZONE}_bonus_{look}_safe_opening_{i}.png": (78, 78, lambda golden=golden, i=i: small_safe(golden, (i + 1) / 4))
    for look, golden in (("golden", True), ("gray", False))
    for i in range(4)
} | swaying(f"{ZONE}_bonus_girl_%d.png", 0, 31, (240, 360), girl, 4)
PICTURES |= {
    f"{ZONE}/{PREFIX}{kind}.png": (
        130,
        130,
        lambda kind=kind: (
            sign(kind)
            if kind != "X2"
            else gradients(disc=SPECIAL["X2"]) + circle(65, 65, 62, "url(#disc)", INK, 4) + sign("X2")
        ),
    )
    for kind in SPECIAL
}


def mega_background():
    """700 × 560."""
    beams = "".join(
        shape(
            f"M350,280 L{on_circle(350, 280, (340, 270), a, 0)} L{on_circle(350, 280, (340, 270), a + 0.2, 0)} Z",
            "#ffe27a",
            "none",
            0,
        )
        for a in (math.tau * i / 16 for i in range(16))
    )
    return (
        alone(beams)
        + gradients(show=COLORS)
        + ellipse(350, 280, 262, 206, "url(#show)", "#ffd84a", 12)
        + f'<g transform="translate(216 70) scale(2.05)">{safe(True, 0.6)}</g>'
    )


PICTURES |= {
    f"{ZONE}_megawin_background.png": (700, 560, mega_background),
    f"{ZONE}_megawin_title.png": (
        440,
        320,
        lambda: "".join(
            text(220, y, 140, word, fill, edge, width, "Lobster Two")
            for fill, edge, width in (("#3a0a02", "#3a0a02", 30), ("url(#gold)", "#fff6dc", 7))
            for word, y in (("Mega", 130), ("Win!", 262))
        ),
    ),
    f"{ZONE}_mega_win_amount_background.png": (460, 74, lambda: rounded(4, 4, 452, 66, 33, "#34043c", "#ffd84a", 5)),
    f"{ZONE}_megawin_close_button.png": (
        56,
        56,
        lambda: circle(28, 28, 25, "url(#red)", "#fff", 4) + curve("M18,18 L38,38 M38,18 L18,38", "#fff", 7),
    ),
}
PICTURES |= {f"{ZONE}_megawin_coin_{i + 1:04}.png": f"coin/{i + 1:02}.png" for i in range(8)}


def stars(step):
    return "".join(
        f'<path d="{star(10 + i * 47 % 226, 10 + i * 71 % 180, 3 + (i + step) % 5 * 2, 1, 4)}" fill="#fff"'
        f' opacity="{0.3 + (i + step) % 5 * 0.17:.2f}"/>'
        for i in range(26)
    )


def loading():
    """The wheel waits on the stage."""

    def background():
        slices = "".join(
            f'<g transform="translate({768 - SLICE / 2} {290 - RADIUS}) rotate({place * STEP:.1f} {SLICE / 2}'
            f' {RADIUS})">{alone(slice_picture(kind, place % 3))}</g>'
            for place, (_, kind, _, _) in enumerate(SLICES)
        )
        return (
            f'<g transform="translate(200 0)">{studio()}</g>'
            + '<rect width="201" height="640" fill="#5c0014"/><rect x="1335" width="201" height="640" fill="#5c0014"/>'
            + (
                f'<g transform="translate(138 10) scale(0.82)"><g transform="translate(488 10)">{alone(rim())}</g>'
                f'{slices}<g transform="translate(706 228)">{alone(hub())}</g></g>'
            )
        )

    return {f"{ZONE}_preload_background.png": (1536, 640, background)} | {
        f"{ZONE}_preload_stars_{i}.png": (240, 200, lambda i=i: stars(i // 4)) for i in range(20)
    }


# ---- All of it


def chosen(*numbers):
    return {
        "Kind": "ChosenDials",
        "Slices": [f"{PREFIX}Slice{number:02}" for number in numbers],
        "Symbol": None,
        "Count": None,
    }


SOUNDS = (
    {
        "welcome": "Gift_Level_Up.wav",
        "spin": "SB_startspin.wav",
        "spin_end": "slots_reels.wav",
        "regular_win": "slots_win.wav",
        "extra_win": CHEER,
        "extra_crazy": "SB_electric.wav",
        "multiplier": "QZ_congrats.wav",
        "bonus_catch": "slots_scatter.wav",
        "bonus_catch_safe_coin": "coins.wav",
        "scatter_catch": "slots_scatter.wav",
        "scatter_summary": CHEER,
        "megawin": "Gift_Level_Up.wav",
        "bonus_button_click": CLICK,
        "bonus_click_safe": CLICK,
        "bonus_summary": "Gift_Level_Up.wav",
        "bonus_golden_safe_open": "coins.wav",
        "bonus_gray_safe_open": "slots_reel_stop.wav",
    }
    | {f"dial_{i}": "slots_reel_stop.wav" for i in range(1, 6)}
    | {f"bonus_motivation_{i}": CHEER for i in range(5)}
    | dict.fromkeys(("spin_button", "bet_plus", "bet_minus", "autoplay", "paytable"), CLICK)
)
PAY_TABLE = [
    {
        "Item": "Multiplier" if kind in ("X2", "X5") else kind,
        "Name": f"{PREFIX}Slice{number:02}",
        "Count": 1,
        "Value": value,
        "Weight": weight or 1,
    }
    for number, kind, value, weight in SLICES
]
SETTING = {
    f"sound for {event}": f"{ZONE}_{name}.wav"
    for event, name in {
        "open pay table": "paytable",
        "close pay table": "paytable",
        "pay table's next button": "bet_plus",
        "pay table's previous button": "bet_minus",
        "increase bet": "bet_plus",
        "decrease bet": "bet_minus",
        "increase autoplay rounds count": "autoplay",
        "decrease autoplay rounds count": "autoplay",
    }.items()
}

GAME = BoardGame(
    PREFIX,
    "Vault Wheel",
    COLORS,
    [],
    icon=lambda: sign("Bonus"),
    machine=Board(),
    scene=studio,
    bonus=lambda: sign("Bonus"),
    backgrounds={"vault": vault},
    pictures=PICTURES,
    loading=loading(),
    rules=(
        (
            "X2",
            (
                "Five arrows point at slices, each with a prize. X2 and X5 multiply the whole win, and sometimes three"
                " more arrows come."
            ),
        ),
        ("Strike", "Takes the win of this spin away."),
        ("Scatter", "Brings five free spins, and all wins are doubled."),
        ("Bonus", "Opens the vault with 25 safes."),
    ),
    files={"bonus.ccbi": BONUS} | {f"{device}.ccbi": scene_layout(device) for device in ("phone", "tablet")},
    bonus_steps=picks(
        [3, 4, 5], [5, 5, 5, 6, 6, 8, 8, 10, 10, 12, 12, 15, 15, 20, 20, 25, 25, 30, 30, 40, 50, 60, 75, 100, 150]
    ),
    weights={"Bonus": 0.1, "Scatter": 0.1},
    server={
        "Lines": [[0] * 5] * 15,
        "PayTable": PAY_TABLE,
        "Symbols": {f"Icon{i}": None for i in range(2, 6)}
        | {
            "Icon1": {"Weight": 30, "Pays": []},
            "WildCard": None,
            "Bonus": {"Needed": None},
            "Scatter": {"Needed": None},
        },
        "Features": {
            "Steps": None,
            "Dials": {"Factors": [f"{PREFIX}Slice08", f"{PREFIX}Slice09"]},
            "Win": chosen(1, 5, 7, 2, 13),
            "BigWin": chosen(25, 11, 1, 5, 13),
            "MegaWin": chosen(25, 9, 1, 5, 13),
            "EpicWin": None,
            "MoreArrows": chosen(16, 2, 2, 5, 14),
            "Strike": chosen(1, 4, 5, 6, 7),
            "Doubled": chosen(8, 6, 14, 1, 3),
        },
    },
    settings={
        "Game": {
            "InterfaceFileName": f"{ZONE}_{{device.type}}.ccbi",
            "AtlasDescriptorTags": [ZONE],
            "TagPaths": {"ContentNode": "10"},
            "Initialize": {"fixed number of cards": True},
            "Audio": SETTING,
        },
        "Bonus": {
            "TagPaths": {
                name: GAMEPLAY.path(name) for name in ("safes", "prizes", "tip", "countdown", "light", "girl", "total")
            }
            | {"start": WELCOME.path("start")}
        },
        "Preload": {"AtlasDescriptorTags": [f"{ZONE}_loading", "bars"]},
    },
    texts={
        "pick_bonus_title": "Into the vault!",
        "pick_bonus_rules": "Choose your safes: they open one after the other, and you get what is in them.",
        "vivududi_bonus": "BONUS!",
        "vivududi_free_spins_label_format": "%lld FREE SPINS!",
        "vivududi_extra_win_label_format": "%d MORE ARROWS!",
        "vivududi_bonus_choose_n_safes": "Choose %d safes!",
        "vivududi_bonus_good_luck": "Good luck!",
        f"PublishSpecialEventWindow_Title_{PREFIX}Mult5Publish": "Five times the win!",
        f"PublishSpecialEventWindow_Desc_{PREFIX}Mult5Publish": "Tell your friends",
        f"PublishSpecialEventWindow_Desc_{PREFIX}BonusPublish": "Tell your friends",
        "vivududi_bonus_congrats_calcDesc_regular": "Your safes x bet",
        "vivududi_bonus_congrats_calcDesc_scatterMult": "Your safes x bet x free spins' multiplier",
        "vivududi_bonus_congrats_calcDesc_bonusMult": "Your safes x bet x bonus multiplier",
        "vivududi_bonus_congrats_calcDesc_scatterBonusMult": "Your safes x bet x both multipliers",
    },
    sheets=(f"{ZONE}_5_in_a_row_publish", f"{ZONE}_bonus_publish"),
    sounds={f"{ZONE}_{name}.wav": file for name, file in SOUNDS.items()}
    | {
        f"{ZONE}_background_music_1.mp3": "Music/rounds_3.ogg",
        f"{ZONE}_background_music_2.mp3": "Music/rounds_4.ogg",
        f"{ZONE}_bonus_safe_seeking_background.mp3": "Music/bonus_game.ogg",
    },
)
