"""Santa's Helper: the reels are stairs, and an elf lets Santa freeze. The bonus game has a wheel and presents."""
import math

import bonus_stages
from bonus_stages import formula_keys
from draw import at, ball, bell, rounded, shape, star, symbol, text
from game_files import BELL, CHEER, ByDevice, Machine, option
from layouts import (
    CREAM,
    MIDDLE,
    button,
    include,
    label,
    layout,
    menu,
    node,
    page,
    plate,
    plate_button,
    sprite,
    summary,
    timeline,
    title,
)
from motifs import (
    animals,
    christmas,
    circle,
    curve,
    ellipse,
    north,
    people,
    scaled,
    scenery,
    sweets,
    treasures,
)
from motifs.people import person
from sheets import alone, gradients
from slot_kit import FRAMES, Game, machine

ZONE = "viradidevovu"
COLORS = "#8ce0ff", "#1c6cc0", "#0a2054"
INK = "#0a1c44"
REELS, ROWS = 6, 7
RIM = 16  # of the machine
SEEN = [min(3 + reel, ROWS) for reel in range(REELS)]  # rows, from the top

# ---- The helper, in a box of 130 × 130


def helper(before=""):
    return person(
        lady=False,
        skin="rosy",
        face="round",
        hair="short",
        color="red",
        eyes="#2c9c3c",
        wears="tunic",
        cloth=("#a8f07a", "#2c9c3c", "#0c4c20"),
        edge="#062c10",
        hat="gnome",
        felt=("#a8f07a", "#2c9c3c", "#0c4c20"),
        band=("#ffffff", "#d4e4f8"),
        ears="pointed",
        mouth="grin",
        brows="raised",
        before=circle(76, -40, 9, "#fff", "#7a7a9a", 3.4) + before,
    )


def arms(clap):
    """They wave, or clap."""

    def arm(path, x, y):
        return curve(path, "#062c10", 19) + curve(path, "#3cac48", 12) + circle(x, y, 9.5, "#ffd9bd", "#7c3f28", 3.4)

    return (
        arm("M14,122 Q20,108 50,108", 58, 106) + arm("M116,122 Q110,108 80,108", 72, 106)
        if clap
        else arm("M16,122 Q-4,112 0,86", 0, 76) + arm("M114,122 Q134,112 130,86", 130, 76)
    )


# ---- Tall symbols: 130 × 262


def card(colors, body, above, word):
    banner = (
        shape("M2,214 H128 L120,234 L128,254 H2 L10,234 Z", "url(#red)", "#5c000c", 4)
        + (text(65, 230, 17, above, "#fff", "#3a0a02", 5) if above else "")
        + text(65, 249 if above else 244, 22 if above else 29, word, "url(#gold)", "#3a0a02", 7)
    )
    return (
        gradients(card=colors)
        + rounded(4, 4, 122, 254, 16, "url(#card)", "#5d2a04", 5)
        + rounded(8, 8, 114, 246, 12, "none", "#ffd84a", 3.4)
        + alone(body)
        + banner
    )


def fir_tree():
    balls = "".join(
        ball(x, y, 7, fill, edge)
        for x, y, fill, edge in (
            (57, 74, "redBall", "#5c000c"),
            (76, 98, "yellowBall", "#a86a00"),
            (48, 112, "purpleBall", "#2c0452"),
            (66, 138, "redBall", "#5c000c"),
            (92, 150, "greenBall", "#0a4d0c"),
            (38, 152, "yellowBall", "#a86a00"),
            (62, 178, "purpleBall", "#2c0452"),
            (96, 184, "redBall", "#5c000c"),
            (32, 184, "greenBall", "#0a4d0c"),
        )
    )
    chain = curve("M50,90 Q66,100 82,84 M40,130 Q66,142 92,118 M30,168 Q66,184 104,156", "#ffe88a", 4)
    return (
        alone(scenery.tree(65, 220, 186, "pine"))
        + chain
        + balls
        + shape(star(65, 34, 18, 8), "url(#gold)", "#6b3300", 3.4)
    )


def nutcracker():
    """A soldier of wood."""
    hat = (
        shape("M38,62 L34,18 Q65,6 96,18 L92,62 Z", "url(#dark)", INK, 4)
        + shape("M34,18 Q65,6 96,18 L95,28 Q65,17 35,28 Z", "url(#gold)", "#6b3300", 3)
        + shape(star(65, 42, 11, 5), "url(#gold)", "#6b3300", 2.6)
        + shape("M34,62 Q65,50 96,62 Q92,72 65,68 Q38,72 34,62 Z", "url(#dark)", INK, 3.4)
    )
    face = (
        shape("M40,64 H90 V104 Q88,116 65,116 Q42,116 40,104 Z", "#ffd9b0", "#7c3f28", 4)
        + "".join(
            circle(x, 78, 5.4, "#14101c")
            + circle(x + 1.6, 76, 1.8, "#fff")
            + circle(x + (7 if x > 65 else -7), 90, 5, "#ff7a6a", opacity=0.6)
            for x in (54, 76)
        )
        + rounded(51, 95, 28, 13, 2, "#fff", INK, 3)
        + curve("M58,95 V108 M65,95 V108 M72,95 V108", INK, 2)
        + shape("M65,88 Q52,84 42,92 Q52,98 65,94 Q78,98 88,92 Q78,84 65,88 Z", "#fff", "#7a7a9a", 3)
    )
    coat = (
        shape("M36,118 H94 L98,176 H32 Z", "url(#red)", "#5c000c", 4)
        + shape(
            "M34,116 Q14,118 16,136 L18,170 H31 L34,140 Z M96,116 Q116,118 114,136 L112,170 H99 L96,140 Z",
            "url(#red)",
            "#5c000c",
            4,
        )
        + shape("M14,122 Q24,112 38,118 V128 H14 Z M116,122 Q106,112 92,118 V128 H116 Z", "url(#gold)", "#6b3300", 3)
        + curve("M46,128 H84 M46,142 H84 M46,156 H84", "#ffd84a", 4)
        + "".join(circle(x, y, 3.4, "#fff4c0", "#6b3300", 1.6) for x in (50, 80) for y in (128, 142, 156))
        + rounded(32, 166, 66, 10, 3, "#fff", INK, 3)
        + circle(24, 176, 8, "#ffd9b0", "#7c3f28", 3)
        + circle(106, 176, 8, "#ffd9b0", "#7c3f28", 3)
    )
    legs = shape("M38,178 H62 V218 H36 Z M68,178 H92 L94,218 H68 Z", "#fff", "#6a7490", 3.6)
    return symbol(legs + coat + face + hat)


TALL = {
    "Scatter": lambda: card(("#8cb4ff", "#2c4cb0", "#0c1c54"), fir_tree(), "FREE", "SPINS"),
    "Bonus": lambda: card(("#c8f0a0", "#3c9c4c", "#0c4424"), nutcracker(), "", "BONUS"),
}


def swelling(draw, frame):
    """150 × 266: the tall symbols move as the others do."""
    size = 0.92 + 0.08 * math.sin(math.pi * frame / FRAMES) ** 2
    return (
        '<ellipse cx="75" cy="133" rx="75" ry="133" fill="url(#glow)"/>'
        f'<g transform="translate({75 - 65 * size:.1f} {133 - 131 * size:.1f}) scale({size:.3f})">{alone(draw())}</g>'
    )


def whole_santa():
    """138 × 279."""
    legs = (
        shape("M36,218 H66 V252 H34 Z M72,218 H102 L104,252 H72 Z", "url(#red)", "#5c000c", 4)
        + shape("M28,246 H68 V272 H18 Q16,256 28,252 Z M70,246 H110 Q122,256 120,272 H70 Z", "url(#dark)", INK, 4)
        + rounded(28, 240, 42, 11, 5, "#fff", "#7a7a9a", 3)
        + rounded(68, 240, 42, 11, 5, "#fff", "#7a7a9a", 3)
    )
    coat = (
        shape("M30,130 Q69,116 108,130 L122,214 Q69,232 16,214 Z", "url(#red)", "#5c000c", 4)
        + curve("M69,150 V222", "#fff", 13)
        + shape("M14,206 Q69,226 124,206 L126,220 Q69,240 12,220 Z", "#fff", "#7a7a9a", 3.4)
        + shape("M24,170 Q69,184 114,170 L117,186 Q69,200 21,186 Z", "url(#dark)", INK, 3.4)
        + rounded(56, 172, 26, 24, 4, "none", "#5d2a04", 9)
        + rounded(56, 172, 26, 24, 4, "none", "#ffd84a", 5)
    )
    sleeves = "".join(
        curve(path, "#5c000c", 31) + curve(path, "#e0303c", 23)
        for path in ("M28,142 Q4,162 20,190", "M110,142 Q134,162 118,190")
    ) + "".join(circle(x, 194, 11.5, "#2c9c3c", "#062c10", 3.6) for x in (24, 114))
    return symbol(legs + coat + sleeves + f'<g transform="translate(5 16) scale(0.98)">{people.santa()}</g>')


def frozen_santa():
    """As high as the first reel: 138 × 279."""
    ice = (
        '<linearGradient id="ice" x1="0" y1="0" x2="1" y2="1"><stop offset="0" stop-color="#f4fcff"/><stop offset="0.5"'
        ' stop-color="#8cd0f8"/><stop offset="1" stop-color="#3c84d0"/></linearGradient>'
    )
    return (
        ice
        + rounded(3, 3, 132, 273, 12, "url(#ice)", "#ffffff", 4)
        + curve("M18,30 L50,8 M14,66 L90,8 M60,268 L128,214 M98,268 L126,246", "#fff", 8, 0.5)
        + whole_santa()
    )


# ---- The scene: tablets show no more than 100 points beside the reels


def presents(x, base, *gifts):
    """A heap of them: each has its place there, its size and its colours."""
    return ellipse(x, base, 62, 8, "#0a2054", opacity=0.35) + "".join(
        at(x + dx, base + 5 - dy - 62 * size, size, treasures.gift(RIBBONS[colors])) for dx, dy, size, colors in gifts
    )


def christmas_eve(game=None):
    """Santa has come to the village, with presents."""
    red, snow = ("#ff8a6a", "#c8342c", "#7c1014"), ("#ffffff", "#e4f2ff", "#a4c8ec")
    flakes = "".join(circle(i * 173 % 1136, i * 89 % 620, 2 + i % 4 * 1.5, "#fff", opacity=0.75) for i in range(110))
    return (
        scenery.sky("night", (250, 196))
        + scenery.mountains(410, ("#a4b8ec", "#4c64b0", "#28387c"))
        + scenery.hills(392, ("#f0f8ff", "#a4c4ec"), 1)
        + "".join(scenery.tree(x, 420, h, "pine", "snow") for x, h in ((84, 210), (1080, 220), (820, 120)))
        + scenery.house(18, 440, 110, 84, ("#c8845c", "#84482c"), snow, True, door=red[1])
        + scenery.house(246, 428, 84, 66, ("#c8845c", "#84482c"), snow, True, door="#2c8c4c")
        + scenery.house(1030, 446, 104, 84, ("#c8845c", "#84482c"), snow, True, door="#2c8c4c")
        + scenery.hills(432, ("#ffffff", "#cce4fc", "#84acdc"), 4, 8)
        + flakes
        + ellipse(176, 484, 62, 9, "#0a2054", opacity=0.35)
        + f'<g transform="translate(104 198) scale(1.04)">{alone(whole_santa())}</g>'
        + presents(282, 486, (-14, 46, 0.42, 1), (-24, 0, 0.5, 0), (26, -4, 0.44, 2))
        + ellipse(966, 470, 84, 10, "#0a2054", opacity=0.35)
        + f'<g transform="translate(966 472) scale(1.36) translate(-65 -222)">{alone(fir_tree())}</g>'
        + presents(1000, 490, (26, 0, 0.42, 3), (-14, -3, 0.36, 4))
        + christmas.snowman(862, 486, 0.9)
    )


# ---- What freezes, and what makes it freeze


def frost(width, height, frame):
    """A rim of ice, whose light runs around."""
    spikes = "".join(
        f'<path d="M{x},4 l5,{7 + x * 7 % 11} l5,-{7 + x * 7 % 11} Z M{x + 8},{height - 4} l5,-{6 + x * 5 % 9}'
        f' l5,{6 + x * 5 % 9} Z" fill="#e4f8ff"/>'
        for x in range(10, width - 20, 14)
    )
    lights = "".join(
        f'<path d="{star(x, y, 11, 3, 4)}" fill="#fff"/>'
        for x, y in (
            ((14, 16), (width - 14, height - 18)),
            ((width - 16, 18), (16, height - 16)),
            ((width // 2, 8), (width // 2, height - 8)),
            ((10, height // 2), (width - 10, height // 2)),
        )[frame]
    )
    return (
        rounded(5, 5, width - 10, height - 10, 13, "none", "#2c84d8", 9)
        + rounded(5, 5, width - 10, height - 10, 13, "none", "#b8ecff", 5)
        + spikes
        + lights
    )


def frozen():
    """Behind a symbol that stays: 148 × 122."""
    return (
        gradients(pane=("#f4fcff", "#8cccf8", "#4c8cd4"))
        + rounded(6, 6, 136, 110, 12, "url(#pane)")
        + curve("M22,42 L54,12 M18,74 L84,12 M70,110 L130,54", "#fff", 7, 0.5)
    )


def in_cell(body):
    """Symbols are a little larger than their rows, but no ice is."""
    return f'<g transform="translate(74 61) scale(0.88) translate(-74 -61)">{body}</g>'


def spark(frame):
    """60 × 60."""
    return (
        '<circle cx="30" cy="30" r="29" fill="url(#glow)"/>'
        + f'<g transform="rotate({frame * 18} 30 30)">'
        + shape(star(30, 30, 21 + frame % 2 * 4, 9), "url(#gold)", "#a85a04", 2.4)
        + "</g>"
    )


# ---- The machine


def front(game):
    """Below the stairs there is room for the helper."""
    cell = game.machine.cell()
    windows = [(reel * cell[0], 0, cell[0], SEEN[reel] * cell[1]) for reel in range(REELS)]
    steps = [
        (RIM + 2 + reel * cell[0], RIM + SEEN[reel] * cell[1] + 10, cell[0])
        for reel in range(REELS)
        if SEEN[reel] < ROWS
    ]
    snow = "".join(
        shape(
            (
                f"M{x + 3:.0f},{y - 5:.0f} h{width - 6:.0f} v10 q-5,14 -14,4 q-9,16 -20,2 q-9,10 -18,1 q-11,15 -20,0"
                f" q-8,8 -{width - 78:.0f},-7 Z"
            ),
            "#fff",
            "#8cb8e4",
            2.6,
        )
        for x, y, width in steps
    )
    return machine(game, REELS, game.reel, windows, RIM) + snow


def box_side(lid):
    """Of the present that the helper lives in: 130 × 100."""
    return gradients(paper=("#ff8a9a", "#d81c3c", "#74041c")) + (
        shape("M12,8 H118 L112,44 H18 Z", "#3c0410", "#2c0008", 4)
        if lid
        else symbol(
            shape("M10,22 H120 L114,94 H16 Z", "url(#paper)", "#4a0010", 4.6)
            + rounded(4, 12, 122, 20, 5, "url(#paper)", "#4a0010", 4.6)
            + shape("M54,13 H76 V94 H54 Z", "url(#gold)", "#6b3300", 3.4)
            + curve("M26,44 L32,80 M104,44 L98,80", "#fff", 4, 0.4)
        )
    )


BOXES = {"phone": (286, 120, 564, 427), "tablet": (162, 128, 700, 530)}  # as high as the bars allow


def place(device, x, y):
    """In the machine, as on phones."""
    left, bottom, _, height = BOXES[device]
    size = height / 406
    return {"at": (left + x * size, bottom + y * size), "scale": size}


def sign(device, *labels, **more):
    """Below the stairs, beside the helper."""
    return node(plate((204, 36), (0, 0)), *labels, **place(device, 245, 28), **more)


def foreground(device):
    middle = place(device, 264, 203)["at"]
    return [
        include(f"{ZONE}_helper.ccbi", **place(device, 74, 100), tag=1346),
        sign(device, label(None, 19, (0, 1), CREAM, tag=1), tag=1347, visible=False),
        include(f"{ZONE}_respins.ccbi", middle, tag=1348),
        include(f"{ZONE}_more_free_spins.ccbi", middle, tag=1349),
    ]


DOWN, UP = (0, -54), (0, 44)


def comes(start=0.0, seconds=0.35):
    return {
        "position": [(start, *DOWN), (start + seconds, *UP, "backOut 2")],
        "scale": [(start, 0.5), (start + seconds, 0.8, "backOut 2")],
    }


def visits(*turns, seconds, frames=()):
    """He comes, does something, and hides again."""
    return {
        "position": [(0, *DOWN), (0.35, *UP, "backOut 2"), (seconds - 0.3, *UP), (seconds, *DOWN, "sineIn")],
        "scale": [(0, 0.5), (0.35, 0.8, "backOut 2"), (seconds - 0.3, 0.8), (seconds, 0.5)],
        "rotation": [(0, 0), (0.4, 0), *turns, (seconds - 0.3, 0)],
    } | ({"frame": frames} if frames else {})


WAVES, CLAPS = f"{ZONE}/helper_waves.png", f"{ZONE}/helper_claps.png"
STAYS = {"position": [(0, *UP)], "scale": [(0, 0.8)]}
HELPER = layout(
    "The helper in his present.",
    sprite(f"{ZONE}/box_back.png", (0, -28)),
    sprite(
        WAVES,
        DOWN,
        scale=0.5,
        during={
            "Default Timeline": {"position": [(0, *DOWN)]},
            "Normal_Disappear": {"position": [(0, *DOWN)]},
            "Normal_Appear": comes(),
            "Respin_Appear": comes(),
            "Normal_Idle": visits(*((0.5 + 0.25 * i, (9, -9)[i % 2], "sineInOut") for i in range(8)), seconds=3),
            "Normal_Gaze": visits((0.9, -14, "sineInOut"), (1.5, -14), (1.9, 14, "sineInOut"), (2.5, 14), seconds=3.2),
            "Respin_Clap": STAYS
            | {
                "frame": [(0.3 * i, (CLAPS, WAVES)[i % 2]) for i in range(9)],
                "rotation": [(0, 0), (0.6, -6, "sineInOut"), (1.2, 6, "sineInOut"), (1.8, 0, "sineInOut")],
            },
            "Respin_Diappear": {"position": [(0, *UP), (0.4, *DOWN, "sineIn")], "scale": [(0, 0.8), (0.4, 0.5)]},
        },
    ),
    sprite(f"{ZONE}/box_front.png", (0, -50)),
    size=(0, 0),
    timelines=[
        timeline(name, seconds)
        for name, seconds in {
            "Default Timeline": 0.1,
            "Normal_Appear": 0.4,
            "Normal_Idle": 3,
            "Normal_Gaze": 3.2,
            "Normal_Disappear": 0.1,
            "Respin_Appear": 0.4,
            "Respin_Clap": 2.7,
            "Respin_Diappear": 0.4,
        }.items()
    ],
)


def message(about, timeline_name, words, tag=None):
    """It comes in front of the reels, and goes."""
    coming = {timeline_name: {"scale": [(0, 0), (0.35, 1, "backOut 2"), (1.6, 1), (1.9, 0, "sineIn")]}}
    return layout(
        f"{about}.",
        node(
            sprite("rays.png", scale=1.3, opacity=190),
            title(words, (0, 0), 72, stroke=5, tag=tag),
            scale=0,
            tag=1,
            during=coming,
        ),
        size=(0, 0),
        timelines=[timeline(timeline_name, 1.9)],
    )


# ---- The bonus game: the wheel of the reindeer, and what is in the stockings

SECTORS = 10
RADIUS = 236
RIBBONS = (
    ("#ff9ad0", "#e8308c", "#8c0c54"),
    ("#a8d8ff", "#2c84e0", "#0a3484"),
    ("#c8f08c", "#4cac34", "#14581c"),
    ("#ffd08c", "#f08424", "#8c3804"),
    ("#e0b8ff", "#9444dc", "#44107c"),
)


def wedge(fill, opacity=1):
    """From the middle of the wheel downwards, at (240, 240)."""
    x, y = RADIUS * math.sin(math.pi / SECTORS), RADIUS * math.cos(math.pi / SECTORS)
    return (
        f'<path d="M240,240 L{240 - x:.1f},{240 + y:.1f} A{RADIUS},{RADIUS} 0 0 0 {240 + x:.1f},{240 + y:.1f} Z"'
        f' fill="{fill}" opacity="{opacity}" stroke="#6b3300" stroke-width="3"/>'
    )


def wheel():
    """480 × 480, without what its sectors bring."""
    parts = "".join(
        f'<g transform="rotate({i * 360 / SECTORS} 240 240)">{wedge(("url(#wheelRed)", "url(#wheelWhite)")[i % 2])}</g>'
        for i in range(SECTORS)
    )
    lamps = "".join(
        circle(round(240 + 229 * math.sin(a), 1), round(240 + 229 * math.cos(a), 1), 6, "url(#bulbOn)", "#7c4413", 2)
        for a in (math.tau * (i + 0.5) / SECTORS for i in range(SECTORS))
    )
    colors = "".join(
        f'<radialGradient id="{name}" gradientUnits="userSpaceOnUse" cx="240" cy="240" r="236"><stop offset="0"'
        f' stop-color="{one}"/><stop offset="1" stop-color="{other}"/></radialGradient>'
        for name, one, other in (("wheelRed", "#ff6a6a", "#b8101c"), ("wheelWhite", "#ffffff", "#b8dcf8"))
    )
    return (
        colors
        + parts
        + circle(240, 240, 229, "none", "#6b3300", 18)
        + circle(240, 240, 229, "none", "url(#gold)", 12)
        + lamps
        + circle(240, 240, 40, "url(#gold)", "#6b3300", 5)
        + at(240, 240, 0.5, north.snowflake())
    )


def small_gift(colors):
    return scaled(0.62, alone(treasures.gift(colors)))


def stocking(cloth):
    return gradients(knit=cloth) + symbol(
        shape(
            "M40,30 H88 V72 Q90,80 104,86 Q122,96 114,112 Q104,124 82,116 L50,102 Q38,96 40,80 Z", "url(#knit)", INK, 5
        )
        + shape("M88,112 Q92,92 106,88 Q122,96 114,112 Q104,124 88,117 Z", "#fff", INK, 3.6)
        + rounded(32, 14, 64, 24, 9, "#fff", "#7a7a9a", 4)
        + curve("M44,54 H84 M44,70 H84", "#fff", 5, 0.6)
        + curve("M64,14 Q62,0 72,2 Q82,6 76,14", INK, 4)
    )


def parlour(game=None):
    """On Christmas Eve."""
    stripes = "".join(f'<rect x="{x}" width="40" height="470" fill="#fff" opacity="0.07"/>' for x in range(0, 1136, 80))
    window = (
        rounded(60, 90, 220, 250, 14, "#f4dcb0", INK, 5)
        + rounded(76, 106, 188, 218, 6, "#1c3c8c", INK, 4)
        + "".join(circle(84 + i * 47 % 172, 114 + i * 71 % 202, 2 + i % 3, "#fff") for i in range(34))
        + curve("M170,106 V324 M76,214 H264", "#f4dcb0", 10)
        + shape("M66,338 Q84,306 128,324 Q170,308 210,324 Q256,306 274,338 Z", "#fff", "#8cb8e4", 3)
    )
    garland = "".join(
        curve(f"M{x},36 Q{x + 95},104 {x + 190},36", color, width)
        for x in range(-10, 1136, 190)
        for color, width in (("#0c4424", 24), ("#3c9c4c", 14))
    ) + "".join(
        ball(x + dx, y, 10, fill, edge)
        for x in range(-10, 1136, 190)
        for dx, y, fill, edge in (
            (0, 38, "redBall", "#5c000c"),
            (48, 62, "yellowBall", "#a86a00"),
            (95, 72, "redBall", "#5c000c"),
            (142, 62, "yellowBall", "#a86a00"),
        )
    )
    gifts = (
        at(1068, 520, 1.0, treasures.gift())
        + at(970, 540, 0.8, treasures.gift(*[RIBBONS[1]]))
        + at(70, 530, 0.9, treasures.gift(*[RIBBONS[2]]))
    )
    return (
        gradients(wall=("#b4303c", "#6c1428"), floor=("#c8844c", "#6c3c1c"))
        + '<rect width="1136" height="640" fill="url(#wall)"/>'
        + stripes
        + rounded(-10, 440, 1160, 30, 2, "#f4dcb0", INK, 4)
        + '<rect y="470" width="1136" height="170" fill="url(#floor)"/>'
        + curve("M0,510 H1136 M0,560 H1136 M0,612 H1136", INK, 3, 0.3)
        + window
        + alone(scenery.tree(1010, 500, 400, "pine"))
        + "".join(
            ball(x, y, 11, fill, edge)
            for x, y, fill, edge in (
                (990, 220, "redBall", "#5c000c"),
                (1040, 270, "yellowBall", "#a86a00"),
                (970, 310, "purpleBall", "#2c0452"),
                (1030, 360, "redBall", "#5c000c"),
                (950, 400, "yellowBall", "#a86a00"),
                (1080, 410, "purpleBall", "#2c0452"),
            )
        )
        + shape(star(1010, 104, 32, 14), "url(#gold)", "#6b3300", 4)
        + garland
        + gifts
    )


SECTOR = layout(
    "What a sector of the wheel brings.",
    sprite(
        f"{ZONE}/wheel_light.png",
        (0, 0),
        anchor=(0.5, 0.5),
        opacity=0,
        during={"Highlight Timeline": {"opacity": [(0.3 * i, 230 * (i % 2)) for i in range(7)]}},
    ),
    node(
        sprite(f"{ZONE}/flake_white.png", (0, -178), visible=False, tag=0),
        sprite(f"{ZONE}/flake_blue.png", (0, -178), visible=False, tag=1),
        label(None, 42, (0, -124), CREAM, tag=3, stroke=4),
        tag=1,
        visible=False,
    ),
    node(*(sprite(f"{ZONE}/gift_{i}.png", (0, -160), visible=False, tag=i) for i in range(5)), tag=2, visible=False),
    size=(0, 0),
    timelines=[timeline("Highlight Timeline", 2)],
)
CENTER = 356, 342  # tablets show no more than 142 to 994
STAGE_0 = layout(
    "The wheel.",
    menu(tag=1),
    node(tag=2),
    node(tag=3),
    node(
        sprite(f"{ZONE}/wheel.png"),
        *(
            node(*(include(f"{ZONE}_bonus_sector.ccbi", rotation=(2 - sector) * 36) for sector in half), tag=tag)
            for tag, half in ((1, range(5, 10)), (2, range(5)))
        ),
        at=CENTER,
        scale=0.86,
        tag=4,
    ),
    sprite(f"{ZONE}/reindeer.png", (CENTER[0], 80)),
)
WELCOME = layout(
    "What the wheel brings, beside it.",
    plate((396, 320), (782, 350)),
    title("pick_bonus_title", (782, 460), size=42),
    label("pick_bonus_rules", 24, (782, 364), width=350),
    menu(plate_button("SPIN", (782, 248), tag=5100), tag=1),
)
PRESENTS = [(268 + 150 * i, 330) for i in range(5)]
STOCKINGS = [(258 + 155 * i, y) for y in (404, 226) for i in range(5)]
HUD = layout(
    "Picks, win and multiplier.",
    *(
        part
        for x, words, tag in ((270, "PICKS", 1), (568, "WIN", 2), (866, "BETS", 3))
        for part in (
            plate((240, 50), (x, 40)),
            label(words, 19, (x - 66, 40), "#dcc8ff"),
            label(None, 27, (x + 38, 40), CREAM, tag=tag),
        )
    ),
)
REWARD = layout(
    "What was inside.",
    sprite("glow.png", scale=0, during={"Show": {"scale": [(0, 0), (0.3, 1.6), (0.8, 0.9)]}}),
    label(
        None,
        38,
        (0, 0),
        CREAM,
        tag=1,
        stroke=5,
        scale=0,
        during={
            "Show": {"scale": [(0, 0), (0.35, 1.3, "backOut 2"), (0.8, 1)]},
            "Miss": {"scale": [(0, 0), (0.3, 0.7)], "opacity": [(0, 160)]},
        },
    ),
    size=(0, 0),
    timelines=[timeline("Show", 1), timeline("Miss", 1.4)],
)


def choice(heading, picture, places):
    """One picture, or one for each place."""
    pictures = picture if isinstance(picture, list) else [picture]
    return layout(
        f"{heading}",
        title(heading, (568, 520), size=46),
        menu(*(button(f"{ZONE}/{pictures[i % len(pictures)]}", at) for i, at in enumerate(places)), tag=1),
        node(*(include(f"{ZONE}_bonus_reward.ccbi", at) for at in places), tag=2),
        node(tag=3),
    )


FREE_ROUNDS = layout(
    "The wheel has brought free rounds.",
    sprite("rays.png", (568, 340), scale=2, opacity=120),
    plate((660, 360), MIDDLE),
    title("pick_bonus_free_rounds", (568, 430)),
    label(None, 56, (568, 326), CREAM, stroke=4, tag=5201),
    menu(plate_button("BACK TO THE REELS", (568, 204), tag=5200), tag=1),
)


def stage(number, options, **more):
    return {
        "Decision": "Stage",
        "Multiplies": "Never",
        "Options": [option(number + i, kind, value, weight) for i, (kind, value, weight) in enumerate(options)],
    } | more


# ---- The game


class Stairs(Machine):
    """The lines stay where each reel is seen."""

    def __init__(self, count, **more):
        lines = [[]]
        for rows in SEEN:
            lines = [line + [row] for line in lines for row in range(rows) if not line or abs(row - line[-1]) <= 1]
        lines.sort(key=lambda line: (sum(a != b for a, b in zip(line, line[1:])), -line[-1], line))
        chosen = [line for line in lines if line[-1] == line[0]][:3]
        rest = [line for line in lines if line not in chosen]
        super().__init__(REELS, ROWS, chosen + rest[:: max(1, len(rest) // (count - 3))][: count - 3], **more)

    def symbol_size(self, device):
        """A little more than the rows: the pictures have margins."""
        return MACHINE["StaticIconSize"].phone if device == "phone" else MACHINE["StaticIconSize"].tablet

    def layout(self, zone, game, device, size):
        self.display = page(
            sign(device, label(None, 16, (-14, 1), CREAM, tag=1), label(None, 18, (82, 1), "#ff7878", tag=2), tag=1),
            size=size,
        )
        return super().layout(zone, game, device, size)

    def server_entry(self, zone, game):
        return super().server_entry(zone, game) | {"Rows": SEEN}


class SantasHelper(Game):
    def moving(self):
        return [name for name in super().moving() if name not in TALL]


PICTURES = {
    "machine": (564 + 2 * RIM + 4, 427 + 2 * RIM, lambda: front(GAME)),
    "reels_free": f"{ZONE}/reels.png",
    "big_santa": (138, 279, frozen_santa),
    "frozen": (148, 122, lambda: in_cell(frozen())),
    "box_back": (130, 50, lambda: box_side(True)),
    "box_front": (130, 100, lambda: box_side(False)),
    "wheel": (480, 480, wheel),
    "wheel_light": (480, 480, lambda: wedge("#ffc81c", 0.8)),
    "flake_white": (60, 60, lambda: scaled(0.46, alone(north.snowflake()))),
    "flake_blue": (60, 60, lambda: scaled(0.46, alone(north.snowflake()))),
    "reindeer": (
        130,
        156,
        lambda: shape("M65,4 L82,42 H48 Z", "url(#gold)", "#6b3300", 4)
        + f'<g transform="translate(0 26)">{alone(animals.reindeer())}</g>',
    ),
}
for _pose in (False, True):
    PICTURES[f"helper_{('waves', 'claps')[_pose]}"] = (
        150,
        150,
        lambda pose=_pose: f'<g transform="translate(10 20)">{alone(helper(arms(pose)))}</g>',
    )
for _i, _colors in enumerate(RIBBONS):
    PICTURES |= {
        f"gift_{_i}": (81, 81, lambda colors=_colors: small_gift(colors)),
        f"present_{_i}": (130, 130, lambda colors=_colors: treasures.gift(colors)),
        f"present_{_i}_pressed": (
            130,
            130,
            lambda colors=_colors: f'<g transform="translate(4 6) scale(0.94)">{alone(treasures.gift(colors))}</g>',
        ),
    }
for _name, _cloth in (("red", ("#ff8a7a", "#d8202c", "#74040e")), ("green", ("#b8f08c", "#3c9c3c", "#0c4c20"))):
    PICTURES |= {
        f"stocking_{_name}": (130, 130, lambda cloth=_cloth: stocking(cloth)),
        f"stocking_{_name}_pressed": (
            130,
            130,
            lambda cloth=_cloth: f'<g transform="translate(4 6) scale(0.94)">{alone(stocking(cloth))}</g>',
        ),
    }
for _i in range(4):
    PICTURES |= {
        f"ice/{_i + 1:02}": (148, 122, lambda i=_i: in_cell(frost(148, 122, i))),
        f"ice/big_{_i + 1:02}": (138, 279, lambda i=_i: frost(138, 279, i)),
        f"star/{_i + 1:02}": (60, 60, lambda i=_i: spark(i)),
    }
for _name, _draw in TALL.items():
    PICTURES[f"DadurerIdadudode{_name}"] = (130, 262, _draw)
    PICTURES |= {
        f"moving/{_name}_{frame + 1:02}": (
            (150, 266, lambda draw=_draw, frame=frame: swelling(draw, frame))
            if frame <= FRAMES // 2
            else f"{ZONE}/moving/{_name}_{FRAMES - frame + 1:02}.png"
        )
        for frame in range(FRAMES)
    }

PREFIX, POOF = "DadurerIdadudode", "SB_slot_bounce.wav"
MACHINE = {
    "StaticIconSize": ByDevice((65, 65), (81, 81)),
    "IconBigNames": [f"{PREFIX}{name}" for name in TALL],
    "IconBigStaticAnchorPoint": ["{0, 0.354}", "{0, -0.354}"],
    "IconBigAnimatedAnchorPoint": ["{0, -0.336}", "{0, 0.336}"],
    "HeightOfFirstReel": ByDevice(183, 227),
    "BigSantaAnimationData": f"{ZONE}/big_santa.png",
    "BigSantaFadeDuration": 0.5,
    "BigFreezingFrameAnimationData": f"frames:4, frameRate:8 @{ZONE}/ice/big_%02d.png",
    "SmallFreezingFrameAnimationData_Background": f"{ZONE}/frozen.png",
    "SmallFreezingFrameAnimationData": f"frames:4, frameRate:8 @{ZONE}/ice/%02d.png",
    "SmallFreezingIconAnimationDuration": 1,
    "UnitLeprechaunStarAnimation": f"frames:4, frameRate:8 @{ZONE}/star/%02d.png",
    "LineDrawerFrameBlinkCount": 0,
    "RespinCounterNodeTagPath": "1347",
    "RespinCounterLabelTagPath": "1",
    "RespinStartCCBTagPath": "1348",
    "RespinsStartTimelineName": "Start",
    "RespinCountFormatLocalizationKey": f"{ZONE}_respins_left",
    "Rescatter": {
        "CCBTagPath": "1349",
        "MessageLabelTagPath": "1,1",
        "RescatterTimelineName": "Rescatter Timeline",
        "RescatterMessageFormatLocalizationKey": f"{ZONE}_more_free_spins",
        "RescatterDelayTillHandled": 2,
    },
}

GAME = SantasHelper(
    PREFIX,
    "Santa's Helper",
    COLORS,
    [people.santa, helper, animals.reindeer, treasures.gift, sweets.cookie, north.snowflake, bell],
    wild=treasures.gift,
    scatter=treasures.gift,
    bonus=treasures.gift,
    scene=christmas_eve,
    icon=people.santa,
    machine=Stairs(50, box=BOXES["phone"], tablet=BOXES["tablet"], front=foreground, draws_lines=True, info_tag=1),
    animations={
        name: {"FramePathFormat": f"{ZONE}/moving/{name}_%02d.png", "FramesCount": FRAMES, "IsIgnored": True}
        for name in TALL
    },
    settings={
        "Game": {
            "SlotMachine": MACHINE,
            "Line": {"LineColors": []},
            "FirstOfManyMatrixStatesActions": [
                "SaveInfoLayerVisibility",
                "StartRespinMusic",
                "FirstReelGlow",
                "AssembleBigSanta",
                "PreMatrixLeprechaunRespinAppear",
                "AnimateRespinStart",
            ],
            "MatrixStateCompletionActions": [
                "CheckWhetherAllStickyIconsAreLocked",
                "MatrixCompletionLeprechaunRespinClap",
                "FreezeStickyIcons",
                "StickyAnimations",
            ],
            "MatrixStateTransitionActions": [
                "WinningLinesAnimation",
                "UpdateRespinCounter",
                "VoiceRespinsLeft",
                "NextMatrixState",
                "Respin",
            ],
            "PostLastOfManyMatrixStatesActions": [
                "WinningLinesAnimation",
                "PrepareBigSantaToFlyAway",
                "StopRespinMusic",
                "RoundPreCompletionLeprechaunRespinHide",
                "HideRespinCounter",
                "StickyIconsClear",
            ],
            "RoundActionsDurations": {
                "FirstReelGlow": 0.6,
                "AssembleBigSanta": 0.7,
                "PreMatrixLeprechaunRespinAppear": 0.5,
                "AnimateRespinStart": 1.9,
                "MatrixCompletionLeprechaunRespinClap": 2.8,
                "FreezeStickyIcons": 0.3,
                "StickyAnimations": 0.8,
                "RoundPreCompletionLeprechaunRespinHide": 0.4,
            },
            "BackgroundMusicStates": {
                "Rounds": {"TransitionsEvents": {"MC_RespinStarted": "Respins"}},
                "FreeRounds": {"TransitionsEvents": {"MC_RespinStarted": "Respins"}},
                "Respins": {
                    "AudioFileFormat": "Music/bonus_game.ogg",
                    "ShouldRestoreVolume": True,
                    "TransitionsEvents": {"MC_RespinFinished": "@Rounds"},
                },
            },
            "Audio": {
                "sound for sticky icon locked": "SB_electric.wav",
                "sound for sticky dust sent": "SB_bellring.wav",
                "sound for respins left": BELL,
                "sound for respin starts": CHEER,
                "sound for respin win": "slots_win.wav",
                "sound for reel emph": BELL,
                "sound for elf idle": POOF,
                "sound for elf poof": POOF,
            },
        },
        "Bonus": bonus_stages.settings(ZONE, 3, [0, 0, 1, 2])
        | {
            "BackgroundSoundsForLayers": {"WelcomePopup": "Music/bonus_game.ogg", "Stages": "Music/bonus_game.ogg"},
            "AppearanceSoundsForLayers": {"WelcomePopup": CHEER, "CongratulationsPopup": "Gift_Level_Up.wav"},
            "TimelineNamesForSelectedRewardTypes": {"Selection": "Show", "Multiplier": "Show"},
            "TimelineNamesForUnselectedRewardTypes": {"Selection": "Miss", "Multiplier": "Miss"},
            "SelectionSoundsForLotteryRewardTypes": {"Selection": BELL, "Multiplier": "coins.wav"},
            "UnselectedItemsSoundName": "SB_tick.wav",
            "WinLabelTagPath": "2",
            "LivesLabelTagPath": "1",
            "AccumulatedMultiplierLabelTagPath": "3",
            "RewardLabelTagPath": "1",
            "WelcomeArrowNodeTagPath": "1",
            "WheelRotorNodeTagPath": "4",
            "WheelTopSectorsTagPath": "4,1",
            "WheelBottomSectorsTagPath": "4,2",
            "FreeRoundsLabelTagPath": "1,3",
            "SectorScatterNodeTagPath": "1",
            "SectorBonusNodeTagPath": "2",
            "Sound_WheelStart": "SB_startspin.wav",
            "Sound_WheelGoing": "SB_enter.wav",
            "Sound_WheelStop": "slots_wheel.wav",
            "Sound_WheelWin": "SB_wheel_spin_finished.wav",
            "CongratsScatterWelcomeFile": f"{ZONE}_bonus_free_rounds.ccbi",
            "CongratsScatterWelcomeSound": CHEER,
            "CongratsScattersWonFormat": "%d free spins",
            "CongratsPopupDisplayDelay": 1,
            "LocalizationKeys": formula_keys(f"{ZONE}_bonus_formula"),
        },
    },
    weights={"WildCard": 5.1},
    server={
        "MotionGraphs": {"Reels": []},
        "Symbols": {name: {"Tall": 3, "Reels": [0, 1, 2], "Weight": 8} for name in TALL},
        "Features": {
            "StickyRespins": {
                "Symbols": ["Icon11"],
                "FillsReel": 0,
                "Chance": 0.02,
                "Needed": 3,
                "Rounds": 3,
                "NewOnes": 0.035,
                "Always": True,
            }
        },
    },
    bonus_steps=[
        stage(1, [("Selection", 1, 1)], EndsAtOnce=True),
        stage(
            11,
            [("LevelUp", 0, 2), ("Scatter", 5, 1)] * 3
            + [("LevelUp", 0, 2), ("Scatter", 8, 1), ("LevelUp", 0, 2), ("Scatter", 12, 1)],
            Picks=1,
        ),
        stage(31, [("Selection", picks, 1) for picks in (3, 4, 4, 5, 6)], EndsAtOnce=True),
        stage(41, [("Multiplier", value, 1) for value in (10, 15, 20, 25, 30, 40, 50, 60, 80, 100)]),
    ],
    files={
        "helper.ccbi": HELPER,
        "respins.ccbi": message("The reels spin again", "Start", "Frozen reels!"),
        "more_free_spins.ccbi": message("Free rounds have brought more", "Rescatter Timeline", None, 1),
        "bonus.ccbi": bonus_stages.places(
            "Christmas Eve, with places for the stages and popups of the bonus game.",
            sprite(f"{ZONE}_parlour.png", MIDDLE, scale=1.25),
            stages=3,
            display_from=2,
        ),
        "bonus_hud.ccbi": HUD,
        "bonus_welcome.ccbi": WELCOME,
        "bonus_summary.ccbi": layout("What the stockings have held.", *summary().children),
        "bonus_free_rounds.ccbi": FREE_ROUNDS,
        "bonus_sector.ccbi": SECTOR,
        "bonus_reward.ccbi": REWARD,
        "bonus_stage_0.ccbi": STAGE_0,
        "bonus_stage_1.ccbi": choice("Choose a present!", [f"present_{i}" for i in range(5)], PRESENTS),
        "bonus_stage_2.ccbi": choice("What is in the stockings?", ["stocking_red", "stocking_green"], STOCKINGS),
    },
    pictures={f"{ZONE}/{name}.png": picture for name, picture in PICTURES.items()},
    backgrounds={"parlour": parlour},
    texts={
        "pick_bonus_title": "The reindeer's wheel",
        "pick_bonus_rules": "A snowflake brings free spins. A present lets you look into the stockings.",
        "pick_bonus_free_rounds": "The wheel has brought",
        f"{ZONE}_bonus_formula": "Your stockings x bet per line",
        f"{ZONE}_respins_left": "%d respins left",
        f"{ZONE}_more_free_spins": "+%d free spins",
    },
    rules=(
        ("WildCard", "Stands for every symbol but those that are three rows tall."),
        (
            "Icon11",
            (
                "When Santas fill the first reel they freeze, and the elf freezes all others. The reels spin three"
                " times again."
            ),
        ),
        ("Scatter", "Three trees side by side from the left bring eight free spins, and all wins are doubled."),
        ("Bonus", "Three nutcrackers side by side from the left lead to the reindeer's wheel."),
    ),
)
