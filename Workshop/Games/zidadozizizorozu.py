"""Royal Roost: birds of a court hatch from painted eggs, and one of them climbs a tower to free a princess."""
import math
from functools import partial

from birds_kit import INK, LASHES, at, bird, frames, standing
from draw import ball, headline, rounded, shape, star, symbol, text
from game_files import BELL, CHEER, CLICK, STOP, WON, Board, levels
from layouts import CREAM, GOLD, Node, include, label, layout, menu, node, page, sprite, stretched, timeline
from motifs import around, circle, curve, ellipse, scaled, sunbeams
from motifs.scenery import cloud, hills, mountains, sky
from sheets import gradients
from slot_kit import BoardGame

ZONE, PREFIX = "zidadozizizorozu", "ZidAdoziZizorozu"


# ---- The court. They stand on the origin, some 90 high


def jester(**pose):
    cap = (
        shape(
            "M-36,-70 Q-62,-92 -58,-60 Q-50,-104 0,-94 Q50,-104 58,-60 Q62,-92 36,-70 Q0,-84 -36,-70 Z",
            "url(#red)",
            INK,
            3.5,
        )
        + shape("M0,-94 Q50,-104 58,-60 Q62,-92 36,-70 Q18,-77 0,-78 Z", "url(#yellowBall)", INK, 3.5)
        + ball(-58, -60, 6, "yellowBall", INK)
        + ball(58, -60, 6, "yellowBall", INK)
    )
    return bird("Jester", ("#e2ff9a", "#6fd02c", "#2c8c14"), ("#a8f05a", "#2f9c1c"), cap, **pose)


def knight(shield="", **pose):
    helmet = (
        shape("M-38,-62 Q-40,-100 0,-102 Q40,-100 38,-62 Q30,-76 0,-76 Q-30,-76 -38,-62 Z", "url(#zidSteel)", INK, 3.5)
        + shape("M-4,-100 Q-30,-128 -48,-108 Q-30,-110 -22,-98 Q-12,-94 -2,-98 Z", "url(#red)", "#5c000c", 3)
        + curve("M-26,-88 Q-14,-95 2,-95", "#fff", 4, 0.8)
        + "".join(circle(x, -72, 2.5, "#fff6c0", INK, 1.5) for x in (-26, 0, 26))
    )
    return (
        gradients(zidSteel=("#ffffff", "#b8c8dc", "#5c7090"))
        + bird("Knight", ("#b8f0ff", "#3fa8f0", "#1450b0"), ("#7ad0ff", "#1c64c8"), helmet, **pose)
        + shield
    )


def lady(**pose):
    cone = (
        shape("M-24,-80 L4,-128 L26,-80 Q0,-90 -24,-80 Z", "url(#purpleBall)", INK, 3.5)
        + curve("M4,-126 Q34,-124 40,-96 Q42,-82 52,-74", "#fff", 5, 0.85)
        + "".join(f'<path d="{star(x, y, 5, 2)}" fill="#ffe27a"/>' for x, y in ((-4, -94), (8, -104), (10, -88)))
    )
    return bird("Lady", ("#ffe0f2", "#ff8ac4", "#d03a8c"), ("#ffb0dc", "#d9468f"), cone, brows=LASHES, **pose)


def wizard(**pose):
    hat = shape(
        "M-46,-74 Q0,-92 46,-74 Q30,-84 22,-96 L10,-128 L-20,-98 Q-28,-84 -46,-74 Z", "url(#zidNight)", INK, 3.5
    ) + "".join(f'<path d="{star(x, y, 6, 2.5)}" fill="#ffe27a"/>' for x, y in ((-8, -94), (8, -108), (12, -88)))
    beard = shape("M-20,-38 Q0,-26 20,-38 Q20,-8 0,0 Q-20,-8 -20,-38 Z", "#ffffff", "#8a90a8", 3)
    return gradients(zidNight=("#7a8aff", "#2c2c9c", "#14104c")) + bird(
        "Wizard", ("#e5c2ff", "#a35af0", "#5a1cab"), ("#c78aff", "#6a24c0"), hat, beard, **pose
    )


def king(**pose):
    crown = shape(
        "M-28,-78 L-34,-108 L-14,-94 L0,-114 L14,-94 L34,-108 L28,-78 Q0,-88 -28,-78 Z", "url(#gold)", "#6b3300", 3.5
    ) + "".join(ball(x, y, 4, "redBall", "#5c000c") for x, y in ((-34, -108), (0, -114), (34, -108)))
    collar = shape("M-41,-36 Q0,-18 41,-36 L43,-24 Q0,-4 -43,-24 Z", "#fff", "#8a90a8", 3) + "".join(
        ellipse(x, y, 2, 3.5, "#1c1420") for x, y in ((-26, -26), (-9, -21), (9, -21), (26, -26))
    )
    return bird("King", ("#fffbc2", "#ffd62e", "#e08e00"), ("#ffe97a", "#e89a0a"), crown, collar, width=1.1, **pose)


def phoenix(**pose):
    flames = shape(
        (
            "M-26,-80 Q-40,-100 -26,-122 Q-22,-106 -10,-104 Q-8,-124 6,-134 Q6,-114 18,-106 Q30,-110 32,-122 Q42,-98"
            " 26,-80 Q0,-90 -26,-80 Z"
        ),
        "url(#zidFire)",
        "#8f1a00",
        3.5,
    ) + shape("M-10,-84 Q-12,-100 2,-112 Q4,-98 12,-84 Z", "#fff6a0", "#ffb01e", 2)
    mask = shape(
        "M-34,-62 Q-14,-76 0,-62 Q14,-76 34,-62 Q32,-42 14,-44 Q4,-46 0,-52 Q-4,-46 -14,-44 Q-32,-42 -34,-62 Z",
        "url(#gold)",
        "#6b3300",
        3,
    )
    return gradients(zidFire=("#fff07a", "#ff9a1e", "#ed2a24")) + bird(
        "Phoenix", ("#ffb46a", "#f0401c", "#9c0c10"), ("#ffd24a", "#e0401c"), flames, mask, belly="#ffd98a", **pose
    )


# ---- Eggs, painted with a band of lozenges. They are 84 × 104, and stand a little above the pictures' lower edge

EGG = "M42,3 C66,3 81,40 81,66 C81,88 64,101 42,101 C20,101 3,88 3,66 C3,40 18,3 42,3 Z"
CRACK = ((42, 0), (34, 20), (48, 36), (35, 54), (50, 70), (38, 88), (42, 104))


def egg(golden, cracks=0, half=None):
    name = f"zidEgg{golden}"
    colors = ("#fffbd0", "#ffd02e", "#c27a06") if golden else ("#ffffff", "#e4f0ff", "#9cb4dc")
    first, second = ("#fff6b0", "#e0401c") if golden else ("#ed2a34", "#2f6ce0")
    lozenges = f'<rect y="46" width="84" height="30" fill="{first}"/>' + "".join(
        f'<path d="M{x},48 l11,13 l-11,13 l-11,-13 Z" fill="{second}"/>' for x in (-2, 20, 42, 64, 86)
    )
    dots = "".join(circle(x, y, 4.5, second) for x, y in ((42, 18), (26, 32), (58, 32), (28, 88), (56, 88)))
    line = " L".join(f"{x},{y}" for x, y in CRACK[: cracks + 2])
    body = (
        f'<clipPath id="zidShape"><path d="{EGG}"/></clipPath><path d="{EGG}" fill="url(#{name})"/>'
        f'<g clip-path="url(#zidShape)">{lozenges}{dots}</g><path d="{EGG}" fill="none" stroke="{INK}"'
        ' stroke-width="4"/>'
        + ellipse(26, 30, 7, 14, "#fff", opacity=0.8, turn=24)
        + (curve(f"M{line}", INK, 4) if cracks else "")
    )
    if half:
        edge = " ".join(f"L{x},{y}" for x, y in CRACK[1:])
        side = 0 if half == "left" else 84
        body = (
            f'<clipPath id="zidHalf"><path d="M42,0 {edge} L{side},104 L{side},0 Z"/></clipPath>'
            f'<g clip-path="url(#zidHalf)">{body}</g>'
        ) + curve(f"M42,3 {edge[:-7]} L42,101", INK, 4)
    return gradients(**{name: colors}) + body


def shell(golden, half):
    """46 × 104."""
    return f'<g transform="translate({0 if half == "left" else -36} 0)">{egg(golden, half=half)}</g>'


# ---- What flies to the middle of the screen


def sign(word, picture):
    """200 × 200."""
    rays = sunbeams(100, 92, (98, 92), 16, opacity=0.8)
    return (
        rays
        + shape("M100,14 Q134,32 166,28 Q172,120 100,164 Q28,120 34,28 Q66,32 100,14 Z", "url(#gold)", "#6b3300", 5)
        + shape("M100,27 Q130,42 154,40 Q158,112 100,150 Q42,112 46,40 Q70,42 100,27 Z", "url(#red)", "#6b3300", 3)
        + picture
        + symbol(text(100, 182, 48 if len(word) < 8 else 35, word, "url(#gold)", "#3a0a02", 13, "Lobster Two"))
    )


def key_picture(x, y, scale, turn=0):
    return at(
        x,
        y,
        scale,
        circle(0, -34, 16, "none", INK, 15)
        + circle(0, -34, 16, "none", "url(#gold)", 9)
        + rounded(-6, -18, 12, 62, 4, "url(#gold)", INK, 3.5)
        + rounded(4, 26, 20, 9, 2, "url(#gold)", INK, 3)
        + rounded(4, 10, 14, 9, 2, "url(#gold)", INK, 3),
        turn,
    )


def trumpet(x, y, scale, turn=0):
    """Its mouthpiece lies on the origin, its bell to the right."""
    flag = (
        shape("M30,4 H74 V44 L52,34 L30,44 Z", "url(#red)", "#5c000c", 3)
        + f'<path d="{star(52, 19, 11, 5)}" fill="#ffe27a"/>'
    )
    return at(
        x,
        y,
        scale,
        flag
        + shape("M0,-5 H78 Q100,-8 112,-24 V24 Q100,8 78,5 H0 Z", "url(#gold)", "#6b3300", 4)
        + ellipse(112, 0, 7, 24, "url(#darkGold)", "#6b3300", 3),
        turn,
    )


def bonus_sign():
    return sign("Bonus", key_picture(100, 86, 1.15, 20))


def scatter_sign():
    return sign("Free Rounds", trumpet(56, 92, 0.8, -14))


def bonus_symbol():
    """130 × 130."""
    return scaled(0.65, bonus_sign())


def scatter_symbol():
    return scaled(0.65, sign("Free", trumpet(56, 92, 0.8, -14)))


# ---- The frames of the birds, by their names

IDLE = {
    0: {},
    6: dict(squash=0.96, flap=8),
    12: 0,
    18: dict(face="shut"),
    20: 0,
    27: dict(look=-3),
    34: 0,
    42: 18,
    44: 0,
}
WIN = {
    0: dict(squash=0.86, flap=30, face="glad"),
    3: dict(lift=14, flap=125, face="glad", opened=True),
    6: dict(lift=22, flap=60, face="glad", opened=True),
}
WIN |= {at: (3, 0, 3, 6)[i % 4] for i, at in enumerate(range(9, 67, 3))}
COURT = (
    (jester, "Alby", 1, (0.54, 0.02), 1, (0.35, 0.03)),
    (knight, "Barney", 5, (0.53, 0.04), 1, (0.56, 0.02)),
    (lady, "Lily", 2, (0.45, 0.02), 0, (0.42, 0.02)),
    (wizard, "Mood", 4, (0.65, 0.07), 1, (0.5, 0.03)),
    (king, "Smush", 3, (0.48, 0.05), 1, (0.52, 0.03)),
)
CONFETTI = {"Alby": "#6fd02c", "Barney": "#3fa8f0", "Lily": "#ff8ac4", "Mood": "#a35af0", "Smush": "#ffd62e"}


def films():
    drawn = {}
    named = [(draw, f"Bird{number}", idle, first, win) for draw, _, number, idle, first, win in COURT] + [
        (phoenix, "Wild", (0.6, 0.09), 1, (0.47, 0.005))
    ]
    for draw, name, idle, first, win in named:
        drawn |= frames(
            f"{name}_Idle/{name}_Idle_{{:04}}.png",
            IDLE,
            lambda pose: standing(partial(draw, **pose), idle, 74, 136),
            first,
        )
        drawn |= frames(
            f"{name}_Win/{name}_Win_{{:04}}.png", WIN, lambda pose: standing(partial(draw, **pose), win, 86, 158), 1
        )
    for golden, place in ((False, "Egg/{}_egg"), (True, "GoldenEgg/{}_golden_egg")):
        name = place.format(ZONE)
        for cracks in range(5):
            drawn[f"{name}_{cracks}.png"] = (84, 122, partial(egg, golden, cracks))
        for half in ("left", "right"):
            drawn[f"{name}_part_{half}.png"] = (48, 104, partial(shell, golden, half))
    for name, color in CONFETTI.items():
        drawn[f"{ZONE}_{PREFIX}{name}_confetti.png"] = (
            16,
            12,
            lambda color=color: rounded(1, 1, 14, 10, 2, color, INK, 1),
        )
    for turn, width in enumerate((26, 19, 7, 15, 23)):
        drawn[f"Coin/Coin_{turn + 1:04}.png"] = (
            30,
            30,
            lambda width=width: ellipse(15, 15, width / 2, 13, "url(#gold)", "#7a4303", 2)
            + ellipse(15, 15, width / 3, 8, "url(#darkGold)", "#fff0a8", 1),
        )
    for step in range(8):
        drawn[f"Flare/Flare_{step * 5:04}.png"] = (300, 70, partial(flare, step / 7))
    return drawn | {
        "Bonus/BirdBonus.png": (130, 130, bonus_symbol),
        "Scatter/BirdScatter.png": (130, 130, scatter_symbol),
        f"{ZONE}_bonus_popup.png": (200, 200, bonus_sign),
        f"{ZONE}_scatter_popup.png": (200, 200, scatter_sign),
    }


def flare(part):
    """A light that runs over the win field."""
    x = 20 + 260 * part
    glow = math.sin(math.pi * part)
    return (
        '<rect x="6" y="8" width="288" height="54" rx="24" fill="none" stroke="#ffe27a" stroke-width="5"'
        f' opacity="{0.9 * glow:.2f}"/><path d="{star(x, 8 if part < 0.5 else 62, 8 + 12 * glow, 3, 4)}" fill="#fff"'
        f' opacity="{0.3 + 0.7 * glow:.2f}"/><path d="{star(300 - x, 62 if part < 0.5 else 8, 6 + 10 * glow, 3, 4)}"'
        f' fill="#fff6c0" opacity="{0.3 + 0.7 * glow:.2f}"/>'
    )


# ---- The court of the castle


def wall(x, y, width, height, colors="url(#zidWall)"):
    """With battlements."""
    teeth = "".join("h14 v-14 h14 v14 " for _ in range(int(width // 28)))
    stones = "".join(
        f'<path d="M{x + 12 + i * 53 % max(1, width - 50):.0f},{y + 16 + i * 37 % max(1, height - 26):.0f} h26"'
        ' stroke="#5c5478" stroke-width="3" opacity="0.35" stroke-linecap="round"/>'
        for i in range(int(width * height / 3600))
    )
    return shape(f"M{x},{y + height} V{y} {teeth}H{x + width} V{y + height} Z", colors, "#3a3058", 4) + stones


def tower(x, y, width, height, roof="url(#red)"):
    return (
        rounded(x, y, width, height, 3, "url(#zidWall)", "#3a3058", 4)
        + shape(f"M{x - 12},{y} L{x + width / 2},{y - width * 1.1:.0f} L{x + width + 12},{y} Z", roof, "#3a3058", 4)
        + curve(f"M{x + width / 2},{y - width * 1.1:.0f} v-34", "#3a3058", 4)
        + shape(f"M{x + width / 2},{y - width * 1.1 - 34:.0f} l30,9 l-30,10 Z", "url(#yellowBall)", "#3a3058", 2.5)
        + shape(f"M{x + width / 2 - 9},{y + 46} v-16 q9,-13 18,0 v16 Z", "#ffe9a0", "#3a3058", 3)
    )


WALL = dict(zidWall=("#f4eefc", "#cbc0e0", "#9a8cba"))


def banner(x, y, color):
    return (
        shape(f"M{x},{y} h44 v84 l-22,-18 l-22,18 Z", color, INK, 3)
        + f'<path d="{star(x + 22, y + 32, 14, 6)}" fill="#ffe27a"/>'
        + rounded(x - 5, y - 7, 54, 9, 4, "url(#gold)", INK, 2)
    )


def court(_):
    body = (
        sky("day", (300, 110))
        + cloud(160, 150, 0.7)
        + cloud(560, 90, 0.6)
        + cloud(880, 130, 0.7)
        + gradients(**WALL, zidGrass=("#b8f05a", "#5cb82c", "#2a8416"), zidPath=("#f8e4b8", "#dcb878"))
    )
    body += '<path d="M0,330 Q240,250 520,310 T1136,290 V640 H0 Z" fill="#7ac05a"/>'
    body += (
        tower(96, 200, 84, 240, "url(#blue)")
        + tower(950, 190, 92, 250, "url(#blue)")
        + wall(0, 290, 1136, 160)
        + tower(330, 210, 76, 230)
        + tower(720, 210, 76, 230)
    )
    body += shape("M500,450 V352 Q564,282 628,352 V450 Z", "#4a2a14", "#3a3058", 6) + "".join(
        curve(f"M{x},450 V{y}", "#8a5a2c", 6) for x, y in ((524, 338), (548, 322), (580, 322), (604, 338))
    )
    body += (
        banner(236, 322, "url(#red)")
        + banner(448, 322, "url(#purpleBall)")
        + banner(648, 322, "url(#purpleBall)")
        + banner(860, 322, "url(#red)")
    )
    body += '<path d="M0,444 Q300,424 568,436 T1136,430 V640 H0 Z" fill="url(#zidGrass)"/>' + shape(
        "M494,440 H634 Q700,520 820,640 H300 Q430,520 494,440 Z", "url(#zidPath)", "#b08a4a", 3
    )
    for i in range(64):
        x, y = i * 197 % 1136, 456 + i * 83 % 176
        if 300 < x < 820 and abs(x - 564) < 80 + (y - 440) * 1.2:
            body += ellipse(x, y, 17, 6, "#fff4d4", "#c09a5c", 2, 0.7)
        else:
            body += (
                curve(f"M{x},{y} q-3,-10 -6,-12 M{x},{y} q0,-10 1,-15 M{x},{y} q3,-9 7,-11", "#1f7a10", 2.5, 0.6)
                if i % 4
                else circle(x, y, 6, "#fff") + circle(x, y, 2.5, "#ffce2e")
            )
    return body


def prize_banner():
    """240 × 330: what the round can win, and what has come of it."""
    return (
        rounded(4, 8, 232, 18, 9, "url(#gold)", INK, 4)
        + shape("M20,24 H220 V286 L120,322 L20,286 Z", "url(#zidCloth)", INK, 5)
        + shape("M32,34 H208 V278 L120,309 L32,278 Z", "none", "#ffd84a", 3)
        + gradients(zidCloth=("#8a3ad0", "#5a1ca8", "#340c70"))
        + rounded(38, 92, 164, 60, 12, "#240848", "url(#gold)", 3)
        + at(120, 236, 0.5, king())
    )


def herald():
    """170 × 130, with his trumpet to the right."""
    return at(64, 124, 0.95, jester(flap=70, face="glad")) + trumpet(76, 78, 0.72, -12)


# ---- The tower of the bonus game. Its pictures are half as large as they are shown


HERO_SIZE = 1.22


def hero(width, more="", **pose):
    """The narrowest picture has room for his wings."""
    return width, 200, lambda: at(width / 2, 184, HERO_SIZE, knight(**pose)) + more


def shield(x, y, scale, burnt=False):
    look = ("#7a6a5c", "#3a2c24", "#140c08") if burnt else ("#ff9a7a", "#ed2a24", "#8f0010")
    return gradients(**{f"zidShield{burnt}": look}) + at(
        x,
        y,
        scale,
        shape(
            "M0,-44 Q20,-34 40,-36 Q44,22 0,48 Q-44,22 -40,-36 Q-20,-34 0,-44 Z",
            f"url(#zidShield{burnt})",
            "#6b5a4a" if burnt else "url(#gold)",
            7,
        )
        + ("" if burnt else f'<path d="{star(0, -2, 22, 10)}" fill="#ffe27a"/>')
        + shape("M0,-49 Q22,-38 45,-41 Q49,25 0,54 Q-49,25 -45,-41 Q-22,-38 0,-49 Z", "none", INK, 3),
    )


def sword(x, y, scale, turn=0):
    """Points down, and lies around the origin."""
    return gradients(zidBlade=("#ffffff", "#c0d4ec", "#7890b0")) + at(
        x,
        y,
        scale,
        shape("M-7,-22 H7 V56 L0,74 L-7,56 Z", "url(#zidBlade)", INK, 3)
        + curve("M0,-16 V54", "#7890b0", 2)
        + rounded(-24, -30, 48, 10, 5, "url(#gold)", INK, 3)
        + rounded(-5, -58, 10, 30, 3, "#8a3a1a", INK, 3)
        + ball(0, -62, 7, "redBall", INK),
        turn,
    )


def flames(x, y, scale, phase=0):
    tongues = "M-34,0 Q-46,-40 -24,-66 Q-24,-44 -12,-38 Q-16,-80 8,-104 Q6,-66 22,-52 Q30,-62 28,-78 Q50,-40 34,0 Z"
    return gradients(zidBlaze=("#fff07a", "#ff9a1e", "#ed2a24")) + at(
        x,
        y,
        scale,
        f'<g transform="scale({-1 if phase % 2 else 1} 1)">'
        + shape(tongues, "url(#zidBlaze)", "#c0300c", 3)
        + shape("M-16,0 Q-20,-30 0,-52 Q4,-28 16,0 Z", "#fff6a0", "none", 0)
        + "</g>",
    )


def dragon(beat=0.0, opened=False):
    """283 × 220, to the left. `beat` lifts the wings, from -1 to 1."""
    lift = 40 * beat
    scales = gradients(zidDragon=("#d4ff8a", "#4cae2c", "#14641c"), zidDragonWing=("#ffd08a", "#f0783c", "#a8301c"))
    far, near = (
        f"M{x},92"
        f" Q{x + 18},{52 - lift:.0f} {x + 78},{34 - lift:.0f} Q{x + 74},{70 - lift * 0.4:.0f}"
        f" {x + 62},{88 - lift * 0.2:.0f} Q{x + 44},84"
        f" {x + 34},104 Z"
        for x in (120, 146)
    )
    tail = shape("M190,126 Q236,140 244,104 Q246,92 262,88 L256,108 Q256,160 196,156 Z", "url(#zidDragon)", INK, 4)
    body = shape(
        "M96,104 Q120,76 160,84 Q206,92 204,130 Q200,166 156,168 Q116,166 104,136 Z", "url(#zidDragon)", INK, 4
    ) + shape("M108,120 Q124,108 140,128 Q146,150 138,162 Q112,156 108,120 Z", "#fff0b0", INK, 2.5)
    neck = shape("M104,136 Q76,118 82,84 L112,78 Q112,100 130,104 Z", "url(#zidDragon)", INK, 4)
    jaw = shape(
        "M88,94 Q54,100 40,118 Q58,124 92,108 Z" if opened else "M88,92 Q54,94 36,98 Q54,110 92,104 Z",
        "url(#zidDragon)",
        INK,
        4,
    )
    head = shape(
        "M120,60 Q118,92 92,96 Q56,96 34,96 Q26,82 42,76 Q60,72 72,54 Q92,36 112,46 Z", "url(#zidDragon)", INK, 4
    )
    face = (
        circle(88, 64, 9, "#fff", INK, 3)
        + circle(85, 65, 4, "#1d0f0a")
        + curve("M76,52 L100,58", INK, 5)
        + circle(42, 86, 2.5, INK)
        + shape("M104,48 L128,24 L120,58 Z", "#ffe9a0", INK, 3)
        + shape("M90,42 L104,18 L106,46 Z", "#ffe9a0", INK, 3)
    )
    legs = shape(
        "M140,158 q-8,26 10,28 q14,0 10,-26 Z M172,158 q-4,26 12,26 q14,-2 6,-30 Z", "url(#zidDragon)", INK, 3.5
    )
    return (
        scales
        + shape(far, "url(#zidDragonWing)", INK, 4)
        + tail
        + legs
        + body
        + neck
        + jaw
        + head
        + face
        + shape(near, "url(#zidDragonWing)", INK, 4)
    )


def dragon_frame(width, height, *pose):
    """With the dragon in the middle of a larger picture."""
    return (
        width,
        height,
        lambda: f'<g transform="translate({(width - 283) / 2} {(height - 220) / 2})">{dragon(*pose)}</g>',
    )


def breath(part):
    """A flame to the left, 471 × 150."""
    end = 471 - 460 * math.sin(math.pi * min(1, part * 1.15 + 0.1) / 2)
    fading = 1 - max(0, part - 0.6) * 2
    return (
        gradients(zidBreath=("#ffb01e", "#fff6a0", "#ffb01e"))
        + f'<g opacity="{fading:.2f}">'
        + shape(
            (
                f"M471,68 Q{(471 + end) / 2 + 40:.0f},10 {end:.0f},{40 + 20 * part:.0f} Q{end + 50:.0f},64"
                f" {end + 8:.0f},90 Q{end + 70:.0f},96 {end + 40:.0f},128 Q{(471 + end) / 2 + 60:.0f},130 471,82 Z"
            ),
            "url(#zidBreath)",
            "#ed4a1c",
            5,
        )
        + shape(
            f"M471,72 Q{(471 + end) / 2 + 60:.0f},46 {end + 60:.0f},74 Q{(471 + end) / 2 + 60:.0f},100 471,80 Z",
            "#fff",
            "none",
            0,
        )
        + "</g>"
    )


def explosion(growth):
    """518 × 440; the dragon was to the lower left of its middle."""
    x, y = 204, 275
    smoke = (
        "".join(
            circle(u, v, 20 + 34 * growth, "#5c5068", opacity=0.85)
            for u, v in around(x, y, (120 * growth, 110 * growth), 11)
        )
        if growth > 0.3
        else ""
    )
    return (
        f'<g opacity="{1 - growth ** 4:.2f}">{smoke}'
        + shape(star(x, y, 60 + 120 * growth, 34 + 70 * growth, 12), "url(#yellowBall)", "#c0300c", 6)
        + shape(star(x, y, 30 + 80 * growth, 18 + 46 * growth, 12), "#fff6c0", "none", 0)
        + "</g>"
    )


def throw(part):
    """663 × 360: the hero stands in the lower left, and his sword leaves a trail."""
    trail = (
        shape(
            (
                "M180,250"
                f" Q{240 + 160 * part:.0f},{150 - 60 * part:.0f}"
                f" {250 + 250 * part:.0f},{150 - 40 * part:.0f}"
                f" Q{260 + 120 * part:.0f},{190 - 20 * part:.0f} 190,276 Z"
            ),
            "#ffffff",
            "none",
            0,
        )
        if part > 0.3
        else ""
    )
    blade = sword(176, 210, 0.9, 180 + 120 * part) if part < 0.8 else ""
    return f'<g opacity="0.6">{trail}</g>' + at(124, 359, HERO_SIZE, knight(flap=90, face="open", look=6)) + blade


def board(lit=0):
    """450 × 240, for what the hero can take."""
    lamps = "".join(
        circle(x, y, 7, f"url(#{'bulbOn' if lit and (i + lit) % 2 else 'bulbOff'})", INK, 2)
        for i, (x, y) in enumerate([(25 + 50 * k, 14) for k in range(9)] + [(25 + 50 * k, 226) for k in range(9)])
    )
    return (
        gradients(zidBoard=("#c98a4a", "#8a5220", "#5c3210"))
        + rounded(3, 3, 444, 234, 20, "url(#zidBoard)", INK, 6)
        + rounded(22, 27, 406, 186, 10, "#4a2410", "#ffce7a", 3)
        + lamps
    )


def lights(lit):
    """405 × 216: the lamps alone."""
    return "".join(
        circle(x, y, 9, "url(#bulbOn)", "#7c4413", 2) + circle(x, y, 14, "url(#glow)")
        for i, (x, y) in enumerate([(15 + 47 * k, 14) for k in range(9)] + [(15 + 47 * k, 202) for k in range(9)])
        if i % 3 == lit
    )


def ivy(x, y, length, lean=0):
    leaves = "".join(
        shape("M0,0 Q-13,-4 -12,-16 Q-2,-20 4,-12 Q14,-12 12,-2 Q8,6 0,0 Z", "url(#zidIvy)", "#0c4c20", 2.6).replace(
            "<path",
            (
                f'<path transform="translate({x + lean * i / length + 9 * (-1) ** (i // 17):.0f} {y + i})'
                f' rotate({i * 43 % 70 - 35})"'
            ),
        )
        for i in range(0, length, 17)
    )
    return curve(f"M{x},{y - 6} q8,{length / 2:.0f} {lean},{length}", "#1c5c24", 5) + leaves


def tower_window(x, y, flowers):
    """An arched one, lit from within."""
    box = (
        rounded(x - 48, y + 94, 96, 22, 4, "#a8582c", "#3a3058", 4)
        + "".join(
            circle(x - 38 + i * 15, y + 90 - i % 2 * 7, 8, ("#ff6a9c", "#ffd84a", "#ffffff")[i % 3], "#7c1c44", 2)
            for i in range(6)
        )
        if flowers
        else rounded(x - 46, y + 92, 92, 13, 4, "#b4a6d0", "#3a3058", 4)
    )
    return (
        shape(f"M{x - 44},{y + 94} V{y + 4} Q{x},{y - 52} {x + 44},{y + 4} V{y + 94} Z", "#b4a6d0", "#3a3058", 5)
        + shape(
            f"M{x - 31},{y + 94} V{y + 8} Q{x},{y - 34} {x + 31},{y + 8} V{y + 94} Z", "url(#zidLight)", "#3a3058", 5
        )
        + curve(f"M{x},{y - 14} V{y + 94} M{x - 31},{y + 40} H{x + 31}", "#3a3058", 5)
        + curve(f"M{x - 22},{y + 30} L{x - 8},{y + 12}", "#fff", 5, 0.8)
        + box
    )


def stones(storey):
    """Of the tower, 550 × 320, with the ladder at its left. There are three kinds."""
    body = (
        gradients(zidTower=("#7a6c9e", "#cfc4ea", "#f4f0fc", "#cbc0e4", "#6c5e92")).replace(
            'x1="0" y1="0" x2="0" y2="1"', 'x1="0" y1="0" x2="1" y2="0"'
        )
        + gradients(
            zidIvy=("#b8f07a", "#3ca43c", "#14602c"),
            zidLight=("#fff6c0", "#ffc85a", "#e8843c"),
            zidFlag=("#ff8a7a", "#d8202c", "#7a0814"),
        )
        + '<rect width="550" height="320" fill="url(#zidTower)"/>'
    )
    for y in range(0, 320, 40):
        for i, x in enumerate(range(-60 + y // 40 % 2 * 45, 550, 90)):
            tone = (i * 5 + y // 40 * 3 + storey) % 7
            if tone in (0, 3):
                fill = "#5c5080" if tone else "#ffffff"
                body += rounded(x + 3, y + 3, 84, 34, 6, fill, opacity=0.16)
            body += f'<path d="M{x},{y} v40" stroke="#5c5080" stroke-width="3" opacity="0.4"/>'
        body += f'<path d="M0,{y} H550" stroke="#5c5080" stroke-width="3" opacity="0.5"/>'
        body += f'<path d="M0,{y + 3} H550" stroke="#fff" stroke-width="2" opacity="0.4"/>'
    body += '<path d="M2,0 V320 M548,0 V320" stroke="#3a3058" stroke-width="5"/>'
    if storey == 0:
        body += tower_window(430, 120, True) + ivy(528, 10, 200, -16) + ivy(306, 4, 90, 10)
    elif storey == 1:
        flag = (
            shape("M-40,0 H40 V118 L0,92 L-40,118 Z", "url(#zidFlag)", "#5c000c", 4)
            + f'<path d="{star(0, 46, 24, 11)}" fill="#ffe27a"/>'
        )
        torch = (
            circle(0, -16, 60, "url(#glow)", opacity=0.7)
            + shape("M-9,20 H9 L5,56 H-5 Z", "#8a5220", "#3a3058", 4)
            + shape("M0,-34 Q20,-10 12,12 Q0,24 -12,12 Q-20,-6 0,-34 Z", "url(#zidLight)", "#c0300c", 4)
        )
        body += (
            f'<g transform="translate(430 110)">{flag}{rounded(-50, -9, 100, 12, 5, "url(#gold)", "#5d2a04", 3)}</g>'
            + "".join(f'<g transform="translate({x} 150)">{torch}</g>' for x in (330, 522))
        )
    else:
        slits = "".join(rounded(x, 70, 20, 84, 10, "#2c1c50", "#3a3058", 5) for x in (340, 496))
        body += slits + tower_window(428, 90, False) + ivy(228, 120, 190, 12) + ivy(544, 150, 160, -20)
    return (
        body
        + "".join(curve(f"M{x},-2 V322", INK, 13) + curve(f"M{x},-2 V322", "#d99a54", 7) for x in (94, 156))
        + "".join(curve(f"M94,{y} H156", INK, 12) + curve(f"M94,{y} H156", "#e8b46a", 6) for y in range(20, 320, 40))
    )


def ledge():
    """260 × 50: the hero stands on it."""
    return gradients(zidLedge=("#f4eefc", "#b4a6d0", "#7a6c9e")) + shape(
        "M6,6 H254 V22 L226,44 H34 L6,22 Z", "url(#zidLedge)", "#3a3058", 5
    )


def tower_top():
    """640 × 520, over the last storey: its roof, and a room with a barred window."""
    return (
        gradients(zidTop=("#f4eefc", "#cbc0e0", "#9a8cba"))
        + shape("M20,300 L320,20 L620,300 Z", "url(#red)", "#3a3058", 7)
        + curve("M120,230 Q320,270 520,230 M210,140 Q320,170 430,140", "#8f0010", 5, 0.6)
        + rounded(40, 296, 560, 224, 8, "url(#zidTop)", "#3a3058", 6)
        + rounded(24, 286, 592, 28, 8, "url(#gold)", "#3a3058", 5)
    )


def ground():
    """1136 × 230, before the tower's foot."""
    return hills(60, ("#b8f05a", "#4cae1c"), height=16).replace("640 V640", "640 V640") + "".join(
        (
            curve(f"M{x},{y} q-3,-10 -6,-12 M{x},{y} q0,-10 1,-15 M{x},{y} q3,-9 7,-11", "#1f7a10", 2.5, 0.6)
            if i % 4
            else circle(x, y, 6, "#fff") + circle(x, y, 2.5, "#ffce2e")
        )
        for i in range(40)
        for x, y in ((i * 197 % 1136, 100 + i * 53 % 120),)
    )


def cell(opened):
    """308 × 250: the princess in her window."""
    bars = (
        ""
        if opened
        else "".join(
            curve(f"M{x},20 V236", "#2c2440", 12) + curve(f"M{x},20 V236", "#8a90a8", 6) for x in (70, 126, 182, 238)
        )
    )
    hearts = (
        "".join(
            at(x, y, s, shape("M0,10 C-26,-10 -12,-30 0,-16 C12,-30 26,-10 0,10 Z", "url(#redBall)", "#5c000c", 3))
            for x, y, s in ((52, 60, 1), (256, 54, 1.2), (232, 110, 0.7), (74, 116, 0.7))
        )
        if opened
        else ""
    )
    return (
        rounded(24, 12, 260, 230, 20, "#2c1c50", "#3a3058", 8)
        + rounded(34, 22, 240, 210, 14, "#ffc8e0" if opened else "#5c3a80")
        + at(154, 232, 1.5, lady(**(dict(face="glad", opened=True, flap=80) if opened else dict(face="shut"))))
        + hearts
        + bars
    )


def padlock(opened):
    """109 × 130."""
    bow = "M30,62 V40 Q30,12 54,12 Q78,12 78,40" + (" V44" if opened else " V62")
    return (
        curve(bow, INK, 20)
        + curve(bow, "#c0cce0", 11)
        + rounded(14, 58, 81, 64, 12, "url(#gold)", INK, 5)
        + (key_picture(54, 88, 0.62, 90) if opened else circle(54, 84, 9, INK) + rounded(50, 86, 8, 22, 3, INK))
    )


def tower_pictures():
    burning = dict(face="shut", opened=True, flap=24)
    drawn = {
        "bird1.png": hero(160),
        "bird2.png": hero(158, shield(50, 146, 0.6)),
        "bird3.png": hero(210, shield(72, 146, 0.6) + sword(158, 132, 0.72, 200)),
        "bird4.png": hero(200, sword(153, 132, 0.72, 200), look=5),
        "bird5.png": hero(172, key_picture(140, 132, 0.7, 30), face="glad", opened=True),
        "Bird_Burning_Shield/Bird_Burning_Shield_0027.png": hero(
            234, shield(88, 134, 0.85, True) + flames(84, 180, 1.1), face="shut", look=5
        ),
        "Bird_Burning/Bird_Burning_0008.png": hero(178, flames(50, 190, 1) + flames(130, 190, 1.1, 1), **burning),
        "Shield_Burned.png": (90, 110, lambda: shield(45, 54, 0.95, True)),
    }
    drawn |= {
        f"Walk/Walk_00{step * 4 + 1:02}.png": hero(170, squash=squash, flap=flap, look=4)
        for step, (squash, flap) in enumerate(((1, 6), (0.95, 16), (1, 26), (0.95, 16)))
    }
    drawn |= {
        f"Dragon_Fly/Dragon_Fly_00{1 + i * 2:02}.png": dragon_frame(283, 300, beat)
        for i, beat in enumerate((1, 0.2, -0.9, -0.1))
    }
    drawn |= {
        f"Dragon_Breathing/Dragon_Breathing_00{first:02}.png": dragon_frame(305, 300, *pose)
        for first, pose in (
            (1, (0.6,)),
            (5, (0.9,)),
            (9, (-0.2, True)),
            (15, (-0.6, True)),
            (20, (-0.2, True)),
            (25, (0.4,)),
        )
    }
    drawn |= {f"flame/flame_00{1 + i * 3:02}.png": (471, 150, partial(breath, i / 5)) for i in range(6)}
    drawn |= {
        f"Dragon_Explode/Dragon_Explode_00{1 + i * 3:02}.png": (518, 440, partial(explosion, i / 5)) for i in range(5)
    }
    drawn |= {f"Sword_throw/Sword_throw_00{1 + i * 2:02}.png": (663, 360, partial(throw, i / 4)) for i in range(5)}
    for i, size in enumerate((1, 1.12, 1.04)):
        drawn |= {
            f"Shield/Shield_00{i + 1:02}.png": (93, 110, lambda size=size: shield(46, 54, 0.85 * size)),
            f"Key/Key_00{i + 1:02}.png": (186, 130, lambda size=size: key_picture(93, 60, size)),
            f"Sword/Sword_00{i + 1:02}.png": (192, 160, lambda size=size: sword(96, 75, 0.96 * size)),
        }
        drawn[f"Lights/Lights_00{i + 3:02}.png"] = (405, 216, partial(lights, i))
    return drawn | {
        "Sword/Sword_0001.png": (192, 160, lambda: sword(96, 75, 0.96)),
        f"{ZONE}_sword.png": (60, 160, lambda: sword(30, 75, 0.96)),
        f"{ZONE}_key.png": (64, 130, lambda: key_picture(28, 60, 1)),
        f"{ZONE}_dragon.png": (160, 130, lambda: ellipse(80, 65, 78, 62, "#fff")),
        "Final_Girl/Final_Girl_0140.png": (308, 250, partial(cell, True)),
        f"{ZONE}_princess.png": (308, 250, partial(cell, False)),
        "lock_with_key.png": (109, 130, partial(padlock, True)),
        f"{ZONE}_lock.png": (109, 130, partial(padlock, False)),
        f"{ZONE}_board.png": (450, 240, board),
        **{f"{ZONE}_stones_{storey}.png": (550, 320, partial(stones, storey)) for storey in range(3)},
        f"{ZONE}_ledge.png": (260, 50, ledge),
        f"{ZONE}_tower_top.png": (640, 520, tower_top),
        f"{ZONE}_ground.png": (1136, 230, ground),
        f"{ZONE}_cloud.png": (260, 130, lambda: cloud(130, 80)),
    }


# ---- The pages of the bonus game, twice as large as others; tablets show what is between 283 and 1989

SIZE = 2272, 1280
OFFSETS = [
    -offset * 1280 / 1536 for offset in (14725, 12010, 8782, 6189, 3552, 609)
]  # of the screen's lower edge on each step, on the tower
ROW = [(1080, 500), (1215, 320), (1350, 500), (1485, 320), (1620, 500)]
DRAGONS = [(450, 640), (1030, 780), (1180, 390), (1480, 780), (1660, 390)]
HERO = {0: (700, 330), 1: (700, 330), 2: (780, 330), 3: (780, 330), 4: (700, 330), 5: (700, 330)}


def words(size, place, said=None, color=CREAM, **more):
    return label(said, size, place, color, stroke=4, outline="#3a2008", **more)


def tower_page():
    first, last = OFFSETS[0], OFFSETS[5]
    storeys = [
        sprite(f"{ZONE}_stones_{i % 3}.png", at=(1136, y), scale=2)
        for i, y in enumerate(range(round(first) + 480, round(last) + 640, 640))
    ]
    top = storeys[-1].properties["position"][1] + 320
    ledges = [
        sprite(f"{ZONE}_ledge.png", at=(HERO[step][0], offset + 130), scale=2)
        for step, offset in enumerate(OFFSETS)
        if step
    ]
    stops = [node(at=(HERO[step][0], offset + HERO[step][1]), tag=600 + step) for step, offset in enumerate(OFFSETS)]
    return page(
        *storeys,
        sprite(f"{ZONE}_tower_top.png", at=(1136, top + 480), scale=2),
        sprite(f"{ZONE}_ground.png", at=(1136, first + 90), scale=(2.5, 2)),
        *ledges,
        node(at=(120, first + 330), tag=599),
        *stops,
        size=SIZE,
    )


def items(step, picture, places, **more):
    return menu(
        *(
            Node(
                "SpriteMenuItem",
                normal=f"{picture}.png",
                anchor=(0.5, 0.5),
                position=place,
                scale=2,
                tag=200 + i + 5 * step,
            )
            for i, place in enumerate(places)
        ),
        tag=1,
    )


def rack(step, picture, places):
    return page(
        sprite(f"{ZONE}_board.png", at=(1350, 410), scale=2),
        items(step, picture, places),
        node(at=(1350, 410), tag=260),
        size=SIZE,
    )


def dragons(step):
    return page(items(step, f"{ZONE}_dragon", DRAGONS), node(at=HERO[step], tag=900), size=SIZE)


BONUS = layout(
    (
        "The tower. Its pages are the sky with the win, the tower, a free one, the welcome,"
        " the summary, the\n# five steps, the princess, and a free one for what the options hold."
    ),
    page(
        sprite(f"{ZONE}_heaven.png", at=(1136, 640), scale=2.5),
        *(
            sprite(f"{ZONE}_cloud.png", at=place, scale=2)
            for place in ((330, 420), (1900, 900), (420, 860), (1960, 260))
        ),
        stretched("plate.png", (28, 27, 28, 27), (150, 54), (430, 1060), scale=2),
        words(64, (430, 1062), tag=300),
        size=SIZE,
    ),
    tower_page(),
    page(size=SIZE),
    include("Layouts/Bonus/fixed_options_welcome.ccbi"),
    include("Layouts/Bonus/fixed_options_summary.ccbi"),
    rack(0, "Shield/Shield_0001", ROW),
    rack(1, f"{ZONE}_sword", [(1020 + 165 * i, 410) for i in range(5)]),
    dragons(2),
    dragons(3),
    rack(4, f"{ZONE}_key", ROW),
    page(
        sprite(f"{ZONE}_princess.png", at=(1300, 520), scale=2, tag=801),
        sprite(f"{ZONE}_lock.png", at=(1300, 250), scale=2, tag=800),
        size=SIZE,
    ),
    page(size=SIZE),
    size=SIZE,
)
STEPS = levels([2, 3, 5, 8, 10], [2, 4, 6, 10], [3, 5, 8, 12], [4, 6, 10, 15], [8, 12, 20, 30])


# ---- The scene

GATE, LEAVES = (0, 150), 0.9


def guest(place, number, anchor, first, at, scale):
    """One of the court. He looks around, and flies into the gate when the first eggs come."""
    x, y = at
    looks = [(0, 0), (0.8, 6), (1.1, 0), (2.3, 18), (2.45, 0), (3.2, 27), (4.2, 0), (4.6, 18), (4.75, 0)]
    turn = place * 1.1  # not all at once
    shown = sorted(
        ((time + turn) % 5, f"Bird{number}_Idle/Bird{number}_Idle_{first + pose:04}.png") for time, pose in looks
    )
    if shown[0][0] > 0:
        shown.insert(0, (0, shown[-1][1]))
    off = place * 0.06
    return Node(
        "Sprite",
        frame=f"Bird{number}_Idle/Bird{number}_Idle_{first:04}.png",
        anchor=anchor,
        position=at,
        scale=scale,
        during={
            "Default Timeline": {"frame": shown},
            "Leave": {
                "position": [
                    (off, x, y),
                    (off + 0.25, (x + GATE[0]) / 2, (y + GATE[1]) / 2 + 110, "sineOut"),
                    (off + 0.5, *GATE, "sineIn"),
                ],
                "opacity": [(off + 0.35, 255), (off + 0.5, 0)],
            },
        },
    )


GUESTS = layout(
    "The court waits before the gate until the first eggs come.",
    *(
        guest(place, *COURT[bird][2:5], at, scale)
        for place, (bird, at, scale) in enumerate(
            (
                (3, (-190, 44), 0.92),
                (2, (190, 44), 0.92),
                (0, (-330, 10), 1),
                (1, (308, 10), 1),
                (4, (0, 0), 1.22),
            )
        )
    ),
    size=(0, 0),
    timelines=[timeline("Default Timeline", 5, autoplay=True, next="Default Timeline"), timeline("Leave", LEAVES)],
)

PLACES = {
    "phone": dict(
        guests=((545, 122), 0.94),
        size=(1136, 640),
        scale=1.2,
        title=(988, 528),
        title_scale=0.68,
        board=(988, 300),
        corners=((124, 100), (860, 560)),
        heralds=((150, 440), (150, 290), (800, 440), (800, 290)),
        special=((220, 520), (740, 520)),
    ),
    "tablet": dict(
        guests=((440, 142), 1.05),
        size=(1024, 768),
        scale=1.42,
        title=(892, 636),
        title_scale=0.58,
        board=(892, 408),
        corners=((10, 108), (770, 690)),
        heralds=((80, 560), (80, 400), (700, 560), (700, 400)),
        special=((140, 640), (640, 640)),
    ),
}


def scene_layout(device):
    place = PLACES[device]
    size, (x, y) = place["size"], place["board"]
    game = page(
        sprite(f"{ZONE}_scene.png", at=(size[0] / 2, size[1] / 2), scale=place["scale"]),
        sprite(f"{ZONE}/title.png", at=place["title"], scale=place["title_scale"]),
        sprite(f"{ZONE}_banner.png", at=(x, y)),
        include(f"{ZONE}_guests.ccbi", place["guests"][0], scale=place["guests"][1], tag=170),
        *(sprite(f"{ZONE}_herald.png", at=spot, tag=151 + i) for i, spot in enumerate(place["heralds"])),
        label("PRIZE", 22, (x, y + 92), GOLD, tag=156),
        label("WIN", 1, (x, y + 92), GOLD, tag=157, visible=False),
        label("New eggs!", 25, (x, y + 92), "#ffffff", tag=158, visible=False),
        label(None, 24, (x, y - 2), "#ffffff", width=170, tag=159),
        label("SPIN!", 30, (x, y + 42), CREAM, tag=160),
        *(node(at=corner, tag=161 + i) for i, corner in enumerate(place["corners"])),
        *(node(at=spot, tag=166 + i) for i, spot in enumerate(place["special"])),
        size=size,
    )
    info = page(
        stretched("plate.png", (28, 27, 28, 27), (76, 56), (x + 76, y + 132)),
        label(None, 17, (x, y + 92), CREAM, tag=1),
        label(None, 24, (x + 76, y + 132), "#ff7878", tag=2),
        size=size,
    )
    return layout(
        (
            f"The castle's court on a {device}. Its pages are the court with the places of"
            " the eggs and the prize, the\n# control bar, and what is told in free rounds."
        ),
        game,
        include("Layouts/board_control_bar.ccbi"),
        info,
        size=size,
    )


# ---- The loading screen: a dragon sits on a tower, in pieces that move


def loading():
    def background():
        air = "".join(
            f'<g transform="translate({x} 0)">{sky("magic", light)}</g>'
            for x, light in ((-936, None), (1336, None), (200, (700, 170)))
        )
        return (
            f'{air}<g transform="translate(200 0)">{gradients(**WALL)}{wall(-220, 470, 1600, 180)}'
            + tower(150, 330, 110, 320)
            + tower(960, 350, 110, 320)
            + rounded(590, 330, 230, 330, 4, "url(#zidWall)", "#3a3058", 5)
            + wall(566, 296, 280, 44)
            + rounded(552, 244, 192, 58, 20, "#fff2d0", INK, 5)
            + "</g>"
        )

    skin = gradients(zidSkin=("#d4ff8a", "#4cae2c", "#14641c"), zidWing=("#ffd08a", "#f0783c", "#a8301c"))
    body = shape(
        (
            "M14,34 Q40,0 90,14 Q140,34 146,92 Q146,132 120,150 Q170,156 176,120 L188,132 Q184,172 110,166 H44 Q28,140"
            " 40,110 Q10,80 14,34 Z"
        ),
        "url(#zidSkin)",
        INK,
        5,
    ) + shape("M26,50 Q56,60 66,110 Q64,140 54,158 H44 Q34,140 42,110 Q22,84 26,50 Z", "#fff0b0", INK, 3)
    feet = shape(
        "M40,160 q-14,10 4,10 h26 q8,-4 0,-10 Z M92,160 q-14,10 4,10 h26 q8,-4 0,-10 Z", "url(#zidSkin)", INK, 4
    )
    wing = shape(
        "M6,90 Q10,30 60,8 Q120,-2 150,14 Q126,30 130,50 Q104,44 98,66 Q74,56 62,82 Q36,72 6,90 Z",
        "url(#zidWing)",
        INK,
        4.5,
    ) + curve("M10,86 Q50,40 144,14 M14,84 Q60,56 126,48 M14,86 Q56,70 94,64", INK, 3, 0.5)
    neck = shape("M16,6 Q50,-2 62,22 Q68,50 74,82 L30,84 Q34,44 12,34 Z", "url(#zidSkin)", INK, 4.5)
    head = (
        shape("M10,34 Q2,24 22,18 Q44,14 56,4 Q84,-2 96,16 Q98,36 80,42 H18 Z", "url(#zidSkin)", INK, 4)
        + circle(66, 16, 7, "#fff", INK, 3)
        + circle(64, 17, 3, "#1d0f0a")
        + circle(18, 27, 2.5, INK)
        + curve("M54,7 L76,12", INK, 4)
    )
    jaw = shape("M8,26 Q34,6 66,4 L74,18 Q48,34 16,36 Z", "url(#zidSkin)", INK, 4)
    ear = shape("M4,30 Q12,4 46,2 Q40,26 14,38 Z", "url(#zidWing)", INK, 3.5)
    fire = [
        lambda i=i: gradients(zidHot=("#ffb01e", "#fff6a0", "#ffb01e"))
        + shape(
            (
                f"M112,8 Q60,{10 + i * 4} 34,{46 + i * 5} Q4,{84 - i * 4} 10,{122 - i * 5} Q30,{104 + i * 4} 40,118"
                " Q84,88 118,20 Z"
            ),
            "url(#zidHot)",
            "#ed4a1c",
            5,
        )
        for i in range(3)
    ]
    name = f"{ZONE}_preload_"
    return {
        f"{name}background.png": (1536, 640, background),
        f"{name}body.png": (192, 174, lambda: skin + feet + body),
        f"{name}wing.png": (156, 96, lambda: skin + wing),
        f"{name}neck.png": (80, 92, lambda: skin + neck),
        f"{name}head.png": (102, 46, lambda: skin + head),
        f"{name}chap.png": (80, 42, lambda: skin + jaw),
        f"{name}ear.png": (50, 42, lambda: skin + ear),
    } | {f"{name}fire_{i}.png": (124, 130, draw) for i, draw in enumerate(fire)}


# ---- The large win


def mega(name):
    return f"{ZONE}_megawin_{name}.png"


def plate(turn):
    """340 × 300: it leaves room for the trumpets beside it."""
    places = [(x, 19) for x in range(60, 300, 37)] + [(321, y) for y in range(56, 260, 38)]
    places += [(340 - x, 300 - y) for x, y in places]
    lamps = "".join(
        circle(x, y, 7, f"url(#{'bulbOn' if i % 2 == turn else 'bulbOff'})", "#7c4413", 2)
        for i, (x, y) in enumerate(places)
    )
    title = symbol(headline(170, 104, 57, "MEGA WIN", "#3a0a02", 17, "#fff6dc", 4))
    return (
        rounded(5, 5, 330, 290, 58, "url(#gold)", "#6b3300", 6)
        + rounded(32, 32, 276, 236, 36, "url(#purpleBall)", "#6b3300", 4)
        + lamps
        + rounded(40, 134, 260, 58, 28, "#240848", "url(#gold)", 4)
        + title
    )


def jewel_crown(light):
    """130 × 110; a light passes over it."""
    x = -20 + light * 17
    body = (
        shape("M18,92 L10,30 L40,56 L65,12 L90,56 L120,30 L112,92 Z", "url(#gold)", "#6b3300", 5)
        + rounded(14, 86, 102, 18, 7, "url(#red)", "#6b3300", 4)
        + "".join(ball(cx, cy, 7, "redBall", "#5c000c") for cx, cy in ((10, 28), (65, 10), (120, 28)))
    )
    return body + (f'<path d="{star(x, 60, 22, 5, 4)}" fill="#fff"/>' if 0 < light < 9 else "")


def gold_heap(turn):
    """220 × 56."""
    return (
        "".join(ellipse(24 + i * 29 % 176, 40 - i * 17 % 26, 18, 11, "url(#gold)", "#7a4303", 2) for i in range(12))
        + f'<path d="{star(30 + turn * 27, 22 + turn * 11 % 18, 14, 3, 4)}" fill="#fff"/>'
    )


MEGA = {
    mega("ray"): (
        60,
        300,
        lambda: (
            '<linearGradient id="zidRay" x1="0" y1="1" x2="0" y2="0"><stop offset="0" stop-color="#fff0a0"/>'
            '<stop offset="1" stop-color="#ffce3a" stop-opacity="0"/></linearGradient><path d="M30,300 L0,0 H60 Z"'
            ' fill="url(#zidRay)"/>'
        ),
    ),
    mega("trumpets"): (
        210,
        200,
        lambda: (
            f'<g transform="translate(210 0) scale(-1 1)">{trumpet(16, 146, 1.5, -36)}{trumpet(16, 154, 1.5, -10)}</g>'
        ),
    ),
    mega("trumpet"): (200, 124, lambda: f'<g transform="translate(200 0) scale(-1 1)">{trumpet(10, 36, 1.5, 8)}</g>'),
    mega("close"): (
        60,
        60,
        lambda: circle(30, 30, 27, "url(#red)", "url(#gold)", 5) + curve("M20,20 L40,40 M40,20 L20,40", "#fff", 7),
    ),
}
MEGA |= {f"{ZONE}_megawin_crown_{i}.png": (130, 110, partial(jewel_crown, i)) for i in range(11)}
MEGA |= {f"{ZONE}_megawin_background_{i}.png": (340, 300, partial(plate, i)) for i in (0, 1)}
MEGA |= {f"{ZONE}_megawin_gold_{i:04}.png": (220, 56, partial(gold_heap, i)) for i in range(7)}


# ---- The game


def portrait(draw):
    return at(65, 126, 0.92, draw())


BIRDS = ["Smush", "Mood", "Lily", "Barney", "Alby"]  # the best one first
PICTURES = {f"{ZONE}/{PREFIX}{name}.png": (130, 130, partial(portrait, draw)) for draw, name, *_ in COURT}
PICTURES |= {
    f"{ZONE}/{PREFIX}Wild.png": (130, 130, partial(portrait, phoenix)),
    f"{ZONE}/{PREFIX}Bonus.png": (130, 130, bonus_symbol),
    f"{ZONE}/{PREFIX}Scatter.png": (130, 130, scatter_symbol),
    f"{ZONE}_banner.png": (240, 330, prize_banner),
    f"{ZONE}_herald.png": (170, 130, herald),
    f"{PREFIX}5InARowPublish.png": (70, 70, lambda: at(35, 68, 0.5, king(face="glad"))),
    f"{PREFIX}BonusPublish.png": (70, 70, lambda: key_picture(35, 34, 0.7, 20)),
} | MEGA

SOUNDS = {
    "egg": STOP,
    "wild_card": BELL,
    "scatter_popup": CHEER,
    "bonus_popup": CHEER,
    "trumpet": CHEER,
    "scatter_summary": "Gift_Level_Up.wav",
    "paytable_open": CLICK,
    "paytable_close": CLICK,
    "raise": CLICK,
    "reduce": CLICK,
    "auto_play_click": CLICK,
    "coins_falling": "coins.wav",
    "mega_win": "Gift_Level_Up.wav",
    "counter": "coins.wav",
    "start_click": CLICK,
    "bonus_bird_scream": BELL,
    "bonus_select_armor": BELL,
    "bonus_select_sword": BELL,
    "bonus_dragon_fire": STOP,
    "bonus_slay_dragon": WON,
    "bonus_select_key": BELL,
    "bonus_dragon_wing_flap": STOP,
    "bonus_climb_ladder": WON,
    "bonus_free_princess": CHEER,
    "bonus_summary": "Gift_Level_Up.wav",
}


MUSIC = {
    "main_theme": "rounds_1",
    "main_theme_fast": "free_rounds",
    "bonus_welcome": "bonus_game",
    "bonus_gameplay": "bonus_game",
}


def own(name):
    return f"{ZONE}_{name}.wav"


GAME = BoardGame(
    PREFIX,
    "Royal Roost",
    ("#e9d2ff", "#8a3ad0", "#2c0a5c"),
    BIRDS,
    icon=partial(portrait, king),
    note="So many birds alike win so many times the prize on the banner.",
    room={"phone": (1136, 640)},
    machine=Board(),
    scene=court,
    backgrounds={"heaven": lambda: sky("day") + mountains(600, ("#b8d4f8", "#8cb0ec", "#7098dc"))},
    bonus=lambda: key_picture(58, 65, 1),
    pictures=PICTURES,
    more_sheets={"eggs": films(), "tower": tower_pictures()},
    halved=("eggs",),
    sharp=("eggs",),
    loading=loading(),
    sheets=(f"{ZONE}_5_in_a_row_publish", f"{ZONE}_bonus_publish"),
    rules=(
        ("Wild", "Turns into the bird that has come most often."),
        ("Scatter", "The herald brings five free rounds, and all wins are doubled."),
        ("Bonus", "Climb the tower to the princess: find the right shield, sword and key, and mind the dragons."),
    ),
    files={"bonus.ccbi": BONUS, "guests.ccbi": GUESTS} | {f"{device}.ccbi": scene_layout(device) for device in PLACES},
    bonus_steps=STEPS,
    weights={"WildCard": 0.2, "Bonus": 0.1, "Scatter": 0.2},
    server={
        "Symbols": {f"Icon{i + 1}": {"Name": PREFIX + name} for i, name in enumerate(BIRDS[::-1])}
        | {"WildCard": {"Name": PREFIX + "Wild"}},
        "Features": {"Steps": {"Prizes": [1, 1, 1, 1, 1, 1, 1, 1, 1, 3]}},
    },
    settings={
        "Game": {
            "InterfaceFileName": f"{ZONE}_{{device.type}}.ccbi",
            "AtlasDescriptorTags": [ZONE, f"{ZONE}_eggs"],
            "Initialize": {"fixed number of cards": True},
            "Audio": {
                "sound for regular win": own("coins_falling"),
                "sound for wild card match": own("wild_card"),
                "sound for scatter win": own("scatter_popup"),
                "sound for bonus win": own("bonus_popup"),
                "sound for next step": own("trumpet"),
                "sound for free rounds summary": own("scatter_summary"),
                "sound for landed eggs": own("egg"),
                "sound for open pay table": own("paytable_open"),
                "sound for close pay table": own("paytable_close"),
                "sound for increase lines": own("raise"),
                "sound for decrease lines": own("reduce"),
            },
        },
        "Bonus": {"AtlasDescriptorTags": ["general", ZONE, f"{ZONE}_tower"]},
        "Preload": {"AtlasDescriptorTags": [f"{ZONE}_loading", "bars"]},
    },
    texts={
        "rezevaro_you_win": "YOU WIN! %s",
        "rezevaro_no_win": "NO MATCH",
        "poofies_bonus_game_over_line_breake_title": "Game\nover",
        "pick_bonus_title": "Up to the princess!",
        "pick_bonus_rules": (
            "Take a shield and a sword, face two dragons, and find the right key. All that you find is added up."
        ),
        f"PublishSpecialEventWindow_Title_{PREFIX}5InARowPublish": "Five birds alike!",
        f"PublishSpecialEventWindow_Desc_{PREFIX}5InARowPublish": "Tell your friends",
        f"PublishSpecialEventWindow_Desc_{PREFIX}BonusPublish": "Tell your friends",
    },
    sounds={own(name): file for name, file in SOUNDS.items()}
    | {f"{PREFIX}{name}_match.wav": BELL for name in BIRDS}
    | {f"{ZONE}_{name}.mp3": f"Music/{file}.ogg" for name, file in MUSIC.items()},
)
