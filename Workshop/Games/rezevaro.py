"""Parachute Eggs: birds in eggs on parachutes, and the nests of the bonus game."""
import math
from functools import partial

from birds_kit import INK, LASHES, at, bird, filled, frames, standing
from draw import ball, headline, rounded, shape, star, symbol, text
from game_files import BELL, CLICK
from motifs import around, scaled, sunbeams
from sheets import gradients
from slot_kit import BoardGame

# ---- Birds


def alby(**pose):
    leaves = shape("M-2,-86 Q-22,-92 -22,-108 Q-4,-108 0,-88 Q2,-112 20,-110 Q22,-94 4,-86 Z", "url(#green)", INK, 3.5)
    return bird("Alby", ("#e2ff9a", "#6fd02c", "#2c8c14"), ("#a8f05a", "#2f9c1c"), leaves, **pose)


def barney(**pose):
    cap = shape("M-33,-68 Q-32,-98 0,-98 Q32,-98 33,-68 Q0,-82 -33,-68 Z", "url(#rezLeather)", INK, 3.5) + "".join(
        f'<circle cx="{x}" cy="-80" r="10" fill="#bff2ff" stroke="#3a2008" stroke-width="5"/><circle cx="{x}" cy="-80"'
        f' r="10" fill="none" stroke="#ffce3a" stroke-width="2"/><path d="M{x - 5},-83 L{x + 1},-87" stroke="#fff"'
        ' stroke-width="3" stroke-linecap="round"/>'
        for x in (-12, 12)
    )
    return gradients(rezLeather=("#c98a4a", "#7a4316")) + bird(
        "Barney", ("#e5c2ff", "#a35af0", "#5a1cab"), ("#c78aff", "#6a24c0"), cap, **pose
    )


def lily(**pose):
    bow = shape(
        "M0,-90 L-24,-104 Q-28,-90 -24,-78 Z M0,-90 L24,-104 Q28,-90 24,-78 Z", "url(#red)", "#5c000c", 3.5
    ) + ball(0, -90, 7, "redBall", "#5c000c")
    return bird("Lily", ("#ffe0f2", "#ff8ac4", "#d03a8c"), ("#ffb0dc", "#d9468f"), bow, brows=LASHES, **pose)


def mood(**pose):
    feathers = shape("M-4,-86 L-16,-106 L-2,-98 L4,-114 L10,-98 L22,-104 L8,-86 Z", "url(#blue)", INK, 3.5)
    frown = '<path d="M-28,-74 L-6,-66 M28,-74 L6,-66" stroke="#3a2008" stroke-width="6" stroke-linecap="round"/>'
    return bird("Mood", ("#b8f0ff", "#3fa8f0", "#1450b0"), ("#7ad0ff", "#1c64c8"), feathers, brows=frown, **pose)


def smush(**pose):
    tuft = shape("M-4,-86 Q-14,-100 -2,-104 Q2,-116 10,-104 Q20,-100 8,-86 Z", "url(#yellowBall)", INK, 3.5)
    scarf = shape(
        "M-41,-36 Q0,-18 41,-36 L42,-25 Q0,-7 -42,-25 Z M16,-20 L32,-24 L36,0 L24,2 Z", "url(#red)", "#5c000c", 3
    )
    return bird("Smush", ("#fffbc2", "#ffd62e", "#e08e00"), ("#ffe97a", "#e89a0a"), tuft, scarf, width=1.1, **pose)


def devil(**pose):
    horns = shape(
        "M-30,-78 Q-44,-92 -34,-108 Q-26,-96 -12,-90 Z M30,-78 Q44,-92 34,-108 Q26,-96 12,-90 Z",
        "url(#gold)",
        "#6b3300",
        3.5,
    )
    grin = '<path d="M-28,-72 L-7,-66 M28,-72 L7,-66" stroke="#3a0a02" stroke-width="5" stroke-linecap="round"/>'
    tail = shape("M38,-16 Q62,-14 58,-40 L50,-38 L64,-58 L72,-36 L64,-38 Q68,-4 38,-8 Z", "url(#red)", "#5c000c", 3.5)
    return tail + bird(
        "Devil", ("#ff9a7a", "#ed2a24", "#8f0010"), ("#ff6a4a", "#a80a14"), horns, brows=grin, belly="#ffd0a0", **pose
    )


# ---- Eggs. The whole one is 84 × 104; when it breaks, it is drawn smaller and shown larger

EGG = "M42,3 C66,3 81,40 81,66 C81,88 64,101 42,101 C20,101 3,88 3,66 C3,40 18,3 42,3 Z"
CRACK = "L14,52 L24,62 L34,50 L45,63 L56,50 L66,61 L78,51"
LOOKS = {
    False: (
        ("#ffffff", "#fdf3dc", "#d9bf94"),
        '<path d="M0,40 L12,30 L24,42 L36,30 L48,42 L60,30 L72,42 L84,32 V44 L72,54 L60,42 L48,54 L36,42 L24,54 L12,42'
        ' L0,52 Z" fill="#ff6a8c"/>'
        + "".join(
            f'<circle cx="{x}" cy="{y}" r="6" fill="#43b8ff"/>'
            for x, y in ((16, 72), (42, 76), (68, 72), (29, 88), (56, 88), (34, 20), (52, 20))
        ),
    ),
    True: (
        ("#fffbd0", "#ffd02e", "#c27a06"),
        (
            '<path d="M0,40 L12,30 L24,42 L36,30 L48,42 L60,30 L72,42 L84,32 V44 L72,54 L60,42 L48,54 L36,42 L24,54'
            ' L12,42 L0,52 Z" fill="#fff6b0"/>'
        )
        + f'<path d="{star(42, 78, 14, 6)}" fill="#fff6b0"/>',
    ),
}


def egg(golden, part="whole"):
    """Or what lies above or below the crack."""
    name, (colors, pattern) = f"rezEgg{golden}", LOOKS[golden]
    cut = {
        "whole": "M0,0 H84 V104 H0 Z",
        "lid": f"M0,0 H84 V51 L78,51 {' '.join(reversed_crack())} L0,52 Z",
        "shell": f"M0,52 {CRACK} L84,52 V104 H0 Z",
    }[part]
    edge = {"whole": "", "lid": f"M3,52 {CRACK} L81,52", "shell": f"M3,52 {CRACK} L81,52"}[part]
    return (
        gradients(**{name: colors})
        + (
            f'<clipPath id="{name}Cut{part}"><path d="{cut}"/></clipPath><clipPath id="rezEggShape">'
            f'<path d="{EGG}"/></clipPath>'
        )
        + (
            f'<g clip-path="url(#{name}Cut{part})"><path d="{EGG}" fill="url(#{name})"/>'
            f'<g clip-path="url(#rezEggShape)">{pattern}</g>'
        )
        + (
            f'<path d="{EGG}" fill="none" stroke="{INK}" stroke-width="4"/>'
            '<ellipse cx="27" cy="28" rx="7" ry="14" fill="#fff" opacity="0.8" transform="rotate(24 27 28)"/></g>'
        )
        + (f'<path d="{edge}" fill="none" stroke="{INK}" stroke-width="4" stroke-linejoin="round"/>' if edge else "")
    )


def reversed_crack():
    return CRACK.split(" ")[-2::-1]


def breaking(golden, turn=0, crack=0):
    """An 80 × 80 frame; the egg stands 19 above its lower edge."""
    line = (
        f'<path d="M3,52 {" ".join(CRACK.split(" ")[:crack])}" fill="none" stroke="{INK}" stroke-width="4"'
        ' stroke-linejoin="round"/>'
    )
    body = egg(golden, "shell") if crack > 7 else egg(golden) + (line if crack else "")
    return f'<g transform="translate(40 61) rotate({turn}) scale(0.5445) translate(-42 -102)">{body}</g>'


def parachute():
    panels = "".join(
        f'<path d="M75,4 Q{x1},6 {x2},58 Q{(x2 + x3) / 2},46 {x3},58 Q{x4},6 75,4 Z" fill="{color}" stroke="{INK}"'
        ' stroke-width="3.5" stroke-linejoin="round"/>'
        for x1, x2, x3, x4, color in (
            (0, 3, 39, 44, "url(#rezSilk1)"),
            (44, 39, 75, 74, "url(#rezSilk2)"),
            (74, 75, 111, 106, "url(#rezSilk1)"),
            (106, 111, 147, 150, "url(#rezSilk2)"),
        )
    )
    lines = "".join(f'<path d="M{x},56 L75,118" stroke="#5c3a1a" stroke-width="2.5"/>' for x in (4, 39, 75, 111, 146))
    return (
        gradients(rezSilk1=("#ff9a8c", "#ed2a34", "#a80a1c"), rezSilk2=("#ffffff", "#fff0dc", "#e0bfa0"))
        + lines
        + panels
        + '<path d="M30,26 Q44,12 62,10" fill="none" stroke="#fff" stroke-width="5" opacity="0.6"'
        ' stroke-linecap="round"/>'
    )


def belts():
    return (
        f'<path d="M6,8 Q34,-2 62,8 M10,8 Q16,26 34,28 Q52,26 58,8" fill="none" stroke="{INK}" stroke-width="8"'
        ' stroke-linecap="round"/><path d="M6,8 Q34,-2 62,8 M10,8 Q16,26 34,28 Q52,26 58,8" fill="none"'
        ' stroke="#b5763a" stroke-width="4" stroke-linecap="round"/>'
        + rounded(27, 20, 14, 14, 3, "url(#gold)", INK, 2.5)
    )


def cloud(growth):
    """A puff that fades as it grows, from 0 to 1; its frame is 130 × 130."""
    puffs = (
        (0, -40, 34),
        (-30, -34, 24),
        (30, -34, 24),
        (-16, -66, 24),
        (18, -64, 26),
        (0, -92, 20),
        (-36, -62, 16),
        (38, -60, 16),
    )
    spread = 0.5 + 0.6 * growth
    size = 0.6 + 0.5 * math.sin(math.pi * min(1, growth + 0.25))
    body = "".join(
        f'<circle cx="{x * spread:.1f}" cy="{(y + 52 + down) * spread - 58:.1f}" r="{r * size * part + more:.1f}"'
        f' fill="{fill}"/>'
        for fill, part, more, down in (("#8a5cc0", 1, 3.5, 0), ("#d9c2f5", 1, 0, 0), ("#ffffff", 0.72, 0, -6))
        for x, y, r in puffs
    )
    return f'<g transform="translate(65 130)" opacity="{1 - growth ** 3:.2f}">{body}</g>'


def emblem(picture, above, word):
    """The bonus and the scatter symbol: they stand on the middle of the lower edge of 130 × 140."""
    return (
        f'<path d="{star(65, 66, 62, 46, 14)}" fill="url(#gold)" stroke="#6b3300" stroke-width="4"/><circle cx="65"'
        ' cy="66" r="40" fill="url(#blue)" stroke="#6b3300" stroke-width="3"/>'
        + picture
        + (text(65, 104, 20, above, "#fff", "#3a0a02", 7) if above else "")
        + text(65, 130, 34, word, "url(#gold)", "#3a0a02", 10)
    )


def small_egg(golden, x, y, scale):
    return f'<g transform="translate({x} {y}) scale({scale}) translate(-42 -52)">{egg(golden)}</g>'


def bonus():
    return emblem(small_egg(True, 65, 58, 0.75), "", "BONUS")


def scatter():
    hanging = f'<g transform="translate(27 14) scale(0.5)">{parachute()}</g>' + small_egg(False, 65, 82, 0.42)
    return emblem(hanging, "", "FREE")


# ---- The frames of each motion, by their names. A frame that isn't there looks like the one before

IDLE = {0: {}, 3: dict(squash=0.96, flap=8), 6: 0, 9: dict(look=-3), 12: dict(face="shut"), 13: 0, 15: 3, 17: 0}
WIN = {
    0: dict(squash=0.86, flap=30, face="glad"),
    2: dict(lift=14, flap=125, face="glad", opened=True),
    4: dict(lift=20, flap=60, face="glad", opened=True),
    6: 2,
    8: 0,
    10: 2,
    12: 4,
    14: 2,
    16: 0,
}
BIRDS = (
    (alby, (0.5032, 0.16), "Alby_Idle/1_green_1_{:05}.png", 0, (0.492, 0.172), "Alby_Win/bird_green_2_{:05}.png"),
    (barney, (0.622, 0.0715), "Barney_Idle/Birds_5_1_{:05}.png", 0, (0.519, 0.196), "Barney_Win/Birds_5_2_{:05}.png"),
    (lily, (0.4945, 0.1237), "Lily_Idle/bird_1_{:05}.png", 1, (0.4725, 0.017), "Lily_Win/bird_1_2_{:05}.png"),
    (mood, (0.4637, 0.2371), "Mood_Idle/Birds_4_1_{:05}.png", 0, (0.486, 0.108), "Mood_Win/Birds_4_2_{:05}.png"),
    (smush, (0.4985, 0.02), "Smush_Idle/bird_3_1_{:05}.png", 0, (0.5185, 0.0287), "Smush_Win/bird_3_2_{:05}.png"),
)


def motions():
    drawn = {}
    for draw, idle_anchor, idle, first, win_anchor, win in BIRDS:
        drawn |= frames(idle, IDLE, lambda pose: standing(partial(draw, **pose), idle_anchor, 70, 118), first)
        drawn |= frames(win, WIN, lambda pose: standing(partial(draw, **pose), win_anchor, 84, 136))
    drawn |= frames(
        "WildCard/devil_{:05}.png", WIN, lambda pose: standing(partial(devil, **pose), (0.527, 0.256), 82, 132)
    )
    cracks = {0: (0, 0), 3: (-7, 0), 6: (7, 0), 9: 3, 11: (6, 3), 14: (-4, 5), 17: (0, 7), 19: (0, 8)}
    for golden, name in ((False, "Egg Animation/oval_1_{:05}.png"), (True, "Golden Egg Animation/oval_2_{:05}.png")):
        drawn |= frames(name, cracks, lambda pose: (80, 80, partial(breaking, golden, *pose)))
    drawn |= frames(
        "Cloud/Cloud_{:04}.png", {i * 3: i / 4 for i in range(4)}, lambda growth: (130, 130, partial(cloud, growth)), 1
    )
    return drawn


def eggs():
    drawn = {
        "rezevaro_parachute.png": (150, 120, parachute),
        "rezevaro_egg_belts.png": (68, 36, belts),
        "rezevaro_egg_shadow.png": (
            70,
            28,
            lambda: '<ellipse cx="35" cy="14" rx="34" ry="13" fill="#0c2a08" opacity="0.45"/>',
        ),
        "rezevaro_bonus.png": (130, 140, bonus),
        "rezevaro_scatter.png": (130, 140, scatter),
    }
    for golden, name in ((False, "egg"), (True, "golden_egg")):
        drawn[f"rezevaro_{name}.png"] = (84, 104, partial(egg, golden))
        drawn[f"rezevaro_{name}_top_piece.png"] = (84, 66, partial(egg, golden, "lid"))
    return drawn | motions()


# ---- The sign beside the board


def sign(lit=None):
    """It stands on the middle of its lower edge, and words fit between 0.4 and 0.9 of its height. The lamps take
    turns."""
    lamps = "".join(
        f'<circle cx="{x}" cy="{y}" r="{6 if on else 5}" fill="url(#{"bulbOn" if on else "bulbOff"})" stroke="{INK}"'
        ' stroke-width="2"/>'
        for i, (x, y) in enumerate([(22 + k * 28, 38) for k in range(8)] + [(22 + k * 28, 166) for k in range(8)])
        for on in (lit is not None and i % 2 == lit,)
    )
    planks = "".join(f'<path d="M14,{y} H226" stroke="{INK}" stroke-width="3" opacity="0.35"/>' for y in (74, 108, 140))
    return (
        gradients(rezWood=("#ffd9a0", "#d99a54", "#a3662a"), rezPost=("#c98a4a", "#8a5220", "#5c3210"))
        + rounded(106, 160, 28, 126, 8, "url(#rezPost)", INK, 4)
        + rounded(6, 26, 228, 152, 18, "url(#rezWood)", INK, 5)
        + planks
        + rounded(36, 52, 168, 100, 12, "#6b2f10", INK, 3)
        + rounded(42, 58, 156, 88, 9, "#3a1606")
        + lamps
        + text(120, 22, 20, "PRIZE", "url(#gold)", INK, 7)
    )


def bush():
    """Stands on its lower edge, 220 × 110."""
    leaves = "".join(
        f'<circle cx="{x}" cy="{y}" r="{r + more}" fill="{fill}"/>'
        for more, fill in ((4, "#0f4a14"), (0, "url(#rezLeaves)"))
        for x, y, r in ((34, 80, 26), (74, 58, 36), (118, 46, 40), (160, 62, 34), (192, 84, 24), (110, 86, 40))
    )
    flowers = "".join(
        "".join(f'<circle cx="{u:.1f}" cy="{v:.1f}" r="4.5" fill="{color}"/>' for u, v in around(x, y, 6, 5))
        + f'<circle cx="{x}" cy="{y}" r="4" fill="#ffe12e"/>'
        for x, y, color in (
            (50, 70, "#fff"),
            (104, 36, "#ff8ac4"),
            (150, 66, "#fff"),
            (96, 82, "#ff8ac4"),
            (184, 86, "#ffb0a0"),
        )
    )
    return (
        gradients(rezLeaves=("#b8f06a", "#4caf2a", "#1c7a1c"))
        + f'<clipPath id="ground"><path d="M0,0 H220 V108 H0 Z"/></clipPath><g clip-path="url(#ground)">{leaves}</g>'
        + flowers
    )


def shine():
    return (
        '<linearGradient id="rezShine"><stop offset="0" stop-color="#fff" stop-opacity="0"/><stop offset="0.5"'
        ' stop-color="#fff" stop-opacity="0.8"/><stop offset="1" stop-color="#fff"'
        ' stop-opacity="0"/></linearGradient><rect width="40" height="120" fill="url(#rezShine)"/>'
    )


# ---- The meadow on which the eggs land


def puff(x, y, scale):
    return at(
        x,
        y,
        scale,
        "".join(
            f'<circle cx="{cx}" cy="{cy}" r="{r}" fill="{fill}"/>'
            for dy, fill in ((5, "#b8dcf5"), (0, "#ffffff"))
            for cx, cy, r in (
                (-50, 4 + dy, 24),
                (-18, -14 + dy, 34),
                (24, -10 + dy, 30),
                (56, 6 + dy, 22),
                (0, 10 + dy, 30),
            )
        ),
    )


def plane():
    """It brings the eggs."""
    return (
        gradients(rezPlane=("#ffe98a", "#ffb52e", "#d9700a"))
        + shape(
            "M-70,0 Q-66,-26 -20,-28 L40,-26 Q66,-20 70,-2 Q64,16 30,20 L-40,18 Q-64,14 -70,0 Z",
            "url(#rezPlane)",
            INK,
            4,
        )
        + shape("M-66,-8 L-88,-38 L-66,-38 L-44,-20 Z M-10,2 L-34,34 L2,36 L30,4 Z", "url(#red)", INK, 4)
        + "".join(
            f'<circle cx="{x}" cy="-8" r="8" fill="#bff2ff" stroke="{INK}" stroke-width="3"/>' for x in (-24, 2, 28)
        )
        + f'<ellipse cx="76" cy="-3" rx="5" ry="30" fill="#fff" opacity="0.8" stroke="{INK}" stroke-width="2"/>'
        + ball(74, -3, 7, "redBall", INK)
    )


def fence(x, count):
    posts = "".join(
        shape(f"M{x + i * 34},{456} l9,-12 l9,12 v52 h-18 Z", "#fff6e4", "#a3784a", 3) for i in range(count)
    )
    return (
        f'<path d="M{x - 8},470 h{count * 34} M{x - 8},492 h{count * 34}" stroke="#a3784a" stroke-width="11"/>'
        f'<path d="M{x - 8},470 h{count * 34} M{x - 8},492 h{count * 34}" stroke="#fff0d0" stroke-width="6"/>'
    ) + posts


def barn():
    return (
        shape("M-90,0 V-84 L-62,-122 L0,-148 L62,-122 L90,-84 V0 Z", "url(#red)", INK, 4)
        + shape(
            "M-102,-78 L-70,-126 L0,-156 L70,-126 L102,-78 L88,-74 L62,-112 L0,-138 L-62,-112 L-88,-74 Z",
            "#fff0d0",
            INK,
            3,
        )
        + rounded(-34, -66, 68, 66, 3, "#8f0010", "#fff0d0", 5)
        + '<path d="M-34,-66 L34,0 M34,-66 L-34,0" stroke="#fff0d0" stroke-width="5"/>'
        + rounded(-16, -112, 32, 28, 4, "#4a0610", "#fff0d0", 4)
    )


def far_egg(x, y, scale, turn, golden=False):
    """On its way down."""
    return at(
        x, y, scale, f'<g transform="translate(-75 -120)">{parachute()}</g>' + small_egg(golden, 0, 22, 0.62), turn
    )


def meadow(game):
    """The screen shows what lies in the middle, between 110 and 1020, and from 130 to 500."""
    body = gradients(
        rezSky=("#3aa8f0", "#8fdcff", "#e2f8ff"),
        rezFar=("#a8e07a", "#6fbf4a"),
        rezNear=("#8fdc4a", "#4fb02a"),
        rezGrass=("#b8f05a", "#4cae1c", "#1f7a10"),
    )
    body += (
        '<rect width="1136" height="640" fill="url(#rezSky)"/><circle cx="660" cy="196" r="110"'
        ' fill="url(#glow)"/><circle cx="660" cy="196" r="38" fill="#fff3a0"/>'
    )
    body += (
        puff(170, 250, 0.8)
        + puff(470, 168, 0.6)
        + puff(760, 240, 0.7)
        + puff(980, 300, 0.6)
        + at(300, 172, 0.7, plane(), -6)
    )
    body += (
        far_egg(404, 224, 0.24, 5)
        + far_egg(470, 262, 0.3, -6, True)
        + far_egg(560, 232, 0.22, 8)
        + far_egg(215, 214, 0.2, -8)
    )
    body += '<path d="M0,350 Q180,270 380,334 T760,322 T1136,310 V640 H0 Z" fill="url(#rezFar)"/>' + at(
        236, 352, 0.62, barn()
    )
    for x, y, r in ((330, 338, 16), (352, 332, 21), (376, 340, 15), (560, 356, 15), (582, 350, 20), (604, 358, 14)):
        body += (
            f'<rect x="{x - 3}" y="{y}" width="6" height="24" fill="#7a4a20"/><circle cx="{x}" cy="{y - 4}" r="{r}"'
            f' fill="#4f9c34"/><circle cx="{x - 4}" cy="{y - 9}" r="{r * 0.6:.0f}" fill="#74c24a"/>'
        )
    body += '<path d="M0,376 Q280,346 568,384 T1136,360 V640 H0 Z" fill="url(#rezNear)"/>' + at(
        0, -58, 1, fence(700, 13)
    )
    body += '<path d="M0,440 Q300,404 620,432 T1136,420 V640 H0 Z" fill="url(#rezGrass)"/>'
    for i in range(70):
        x, y = i * 197 % 1136, 444 + i * 83 % 180
        body += (
            f'<path d="M{x},{y} q-3,-10 -6,-12 M{x},{y} q0,-10 1,-15 M{x},{y} q3,-9 7,-11" stroke="#1f7a10"'
            ' stroke-width="2.5" fill="none" opacity="0.6"/>'
            if i % 5
            else f'<circle cx="{x}" cy="{y}" r="6" fill="#fff"/><circle cx="{x}" cy="{y}" r="2.5" fill="#ffce2e"/>'
        )
    return body


def limb(path, leaves):
    return shape(path, "url(#rezBark)", INK, 5) + "".join(
        at(
            x,
            y,
            0.9,
            shape(
                "M0,0 Q-26,-22 -14,-56 Q14,-44 12,-10 Z M0,0 Q20,-34 50,-38 Q52,-8 18,2 Z", "url(#green)", "#0b4d0c", 3
            ),
            turn,
        )
        for x, y, turn in leaves
    )


def treetop():
    """What the bonus game rises to: it goes on where the meadow's sky ends, and the screen shows all but the upper
    fifth."""
    body = (
        gradients(rezHigh=("#2a5cd0", "#2f8ae8", "#3aa8f0"), rezBark=("#c98a4a", "#8a5220", "#4a2810"))
        + '<rect width="1136" height="640" fill="url(#rezHigh)"/>'
    )
    body += puff(190, 320, 0.7) + puff(900, 240, 0.8) + puff(560, 520, 0.7) + puff(1000, 530, 0.6)
    body += limb(
        "M-20,452 Q260,428 568,440 T1160,424 L1160,456 Q860,458 568,470 T-20,496 Z",
        ((130, 446, -20), (400, 462, 165), (470, 436, 10), (710, 462, 190), (990, 432, -10), (900, 454, 170)),
    )
    return body + limb(
        "M1160,630 Q860,596 568,606 T-20,586 L-20,612 Q300,640 568,636 T1160,672 Z",
        ((180, 594, -10), (560, 604, -20), (960, 616, 12), (1080, 622, -25)),
    )


def nest():
    """200 × 80; an egg stands in it."""
    straw = "".join(
        f'<path d="M{8 + i * 9},{20 + i * 7 % 16} q{20 - i % 5 * 9},{24 - i % 3 * 9}'
        f' {44 - i % 4 * 14},{26 + i % 5 * 4}"'
        f" stroke=\"{('#ffe08a', '#d9a03a', '#a3702a')[i % 3]}\" stroke-width=\"5\" fill=\"none\""
        ' stroke-linecap="round"/>'
        for i in range(18)
    )
    return (
        gradients(rezNest=("#e8b45a", "#8a5a1c"))
        + shape("M6,18 Q100,44 194,18 Q190,74 100,76 Q10,74 6,18 Z", "url(#rezNest)", INK, 4)
        + '<clipPath id="rezNestShape"><path d="M6,18 Q100,44 194,18 Q190,74 100,76 Q10,74 6,18 Z"/></clipPath>'
        f'<g clip-path="url(#rezNestShape)">{straw}</g>'
    )


# ---- What is announced


def announcement(word, above, picture):
    """480 × 480."""
    rays = sunbeams(240, 230, (236, 226), 16, opacity=0.75)
    return (
        rays
        + (
            '<circle cx="240" cy="226" r="158" fill="url(#gold)" stroke="#6b3300" stroke-width="7"/><circle cx="240"'
            ' cy="226" r="138" fill="url(#blue)" stroke="#6b3300" stroke-width="5"/>'
        )
        + picture
        + symbol(
            (text(240, 76, 46, above, "#fff", "#3a0a02", 14) if above else "")
            + headline(240, 420, 104, word, "#3a0a02", 34, "#fff6dc", 5)
        )
    )


def mega_title():
    """460 × 230; the amount stands over its lower edge."""
    words = symbol(
        headline(230, 84, 92, "MEGA", "#3a0a02", 26, "#fff6dc", 4)
        + headline(230, 158, 84, "WIN", "#3a0a02", 26, "#fff6dc", 5, fill="url(#red)")
    )
    return at(80, 168, 0.9, alby(**WIN[2])) + at(380, 168, 0.9, smush(**WIN[2])) + words


def mega_background(turn):
    """500 × 250, with the plate for the amount."""
    beams = sunbeams(250, 125, (250, 125), 20, wide=0.16, turn=turn / 2, opacity=0.85)
    return (
        beams
        + '<ellipse cx="250" cy="125" rx="190" ry="96" fill="url(#glow)"/>'
        + rounded(92, 114, 316, 64, 32, "url(#panel)", "url(#gold)", 5)
    )


def eggs_star():
    return (
        f'<path d="{star(50, 52, 46, 22)}" fill="url(#gold)" stroke="#6b3300" stroke-width="5"'
        f' stroke-linejoin="round"/><path d="{star(46, 46, 22, 10)}" fill="#fff" opacity="0.55"/>'
    )


# ---- The bonus game


def big_bird(pose):
    """350 × 270: she watches over the nests."""
    return at(175, 262, 2.1, lily(**pose))


def opened_egg(chick=""):
    """186 × 236, around the whole one's place: its lower half, perhaps with who has hatched from it."""
    splinters = "".join(
        shape(f"M{x},{y} l14,-7 l6,13 l-13,6 Z", "#fdf3dc", INK, 3) for x, y in ((18, 182), (150, 178), (38, 192))
    )
    return (
        f'<ellipse cx="93" cy="128" rx="53" ry="15" fill="#a87c4c" stroke="{INK}" stroke-width="5"/>'
        + chick
        + f'<g transform="translate(30 40)">{scaled(1.5, egg(False, "shell"))}</g>'
        + splinters
    )


def boom(growth):
    """180 × 180."""
    spikes = star(90, 90, 30 + 58 * growth, 16 + 34 * growth, 11)
    core = f'<path d="{star(90, 90, 18 + 36 * growth, 10 + 22 * growth, 11)}" fill="#fff6b0"/>' if growth < 0.8 else ""
    smoke = "".join(
        f'<circle cx="{x:.0f}" cy="{y:.0f}" r="{8 + 16 * growth:.0f}" fill="#5c5068" opacity="0.8"/>'
        for x, y in around(90, 90, 62 * growth, 9)
    )
    return (
        f'<g opacity="{1 - growth ** 4:.2f}">{smoke if growth > 0.4 else ""}'
        + shape(spikes, "url(#redBall)" if growth < 0.6 else "url(#yellowBall)", "#7a1404", 4)
        + core
        + "</g>"
    )


def light():
    """220 × 220, shown much larger."""
    return (
        sunbeams(110, 110, 108, 14, wide=0.22, color="#fff0a0", opacity=0.7)
        + '<circle cx="110" cy="110" r="90" fill="url(#glow)"/>'
    )


def plank():
    """460 × 130."""
    return (
        gradients(rezWood=("#ffd9a0", "#d99a54", "#a3662a"))
        + rounded(5, 5, 450, 118, 20, "url(#rezWood)", INK, 5)
        + f'<path d="M14,44 H446 M14,84 H446" stroke="{INK}" stroke-width="3" opacity="0.3"/>'
        + "".join(
            f'<circle cx="{x}" cy="{y}" r="6" fill="url(#gold)" stroke="{INK}" stroke-width="2"/>'
            for x in (22, 438)
            for y in (22, 106)
        )
    )


def bonus_pictures():
    watching = {0: {}, 4: dict(squash=0.97, flap=8), 8: 0, 11: dict(face="shut"), 13: 0, 16: dict(look=-4), 20: 0}
    return (
        {
            "rezevaro_nest.png": (200, 80, nest),
            "rezevaro_plank.png": (460, 130, plank),
            "zed_evada_light.png": (220, 220, light),
            "zed_evada_star.png": (100, 100, eggs_star),
            "rezevaro_bonus_egg.png": (126, 156, lambda: scaled(1.5, egg(False))),
            "rezevaro_bonus_shell.png": (186, 236, opened_egg),
            "rezevaro_bonus_chick.png": (
                186,
                236,
                lambda: opened_egg(at(93, 158, 0.98, smush(face="glad", opened=True, flap=105))),
            ),
        }
        | frames("bird_{:05}.png", filled(watching, 24), lambda pose: (350, 270, partial(big_bird, pose)))
        | frames(
            "boom_{:05}.png",
            filled({i * 3: i / 4 for i in range(5)}, 15),
            lambda growth: (180, 180, partial(boom, growth)),
        )
    )


def preload_pictures():
    night = (
        gradients(rezNight=("#1c1460", "#5a2ab0", "#e05ab8"))
        + '<rect x="-288" width="1536" height="640" fill="url(#rezNight)"/><circle cx="480" cy="300" r="300"'
        ' fill="url(#glow)" opacity="0.6"/>'
        + puff(-150, 600, 1.8)
        + puff(130, 560, 1.5)
        + puff(820, 590, 1.7)
        + puff(480, 640, 1.9)
        + puff(1110, 570, 1.6)
    ) + rounded(
        396, 474, 168, 72, 36, "#fffaf0", INK, 5
    )  # below the number
    left = gradients(rezFeather=("#c78aff", "#6a24c0")) + shape(
        "M196,40 Q150,0 70,4 Q20,8 6,26 Q26,26 34,32 Q22,42 24,52 Q44,48 54,52 Q50,62 58,72 Q120,80 196,60 Z",
        "url(#rezFeather)",
        INK,
        4,
    )
    return {
        "rezevaro_preload_background.png": (1536, 640, lambda: f'<g transform="translate(288 0)">{night}</g>'),
        "rezevaro_preload_left_wing.png": (200, 80, lambda: left),
        "rezevaro_preload_right_wing.png": (200, 80, lambda: f'<g transform="translate(200 0) scale(-1 1)">{left}</g>'),
        "rezevaro_preload_bird.png": (
            200,
            250,
            lambda: at(100, 242, 2, barney(face="glad", opened=True, wingless=True)),
        ),
    }


# ---- The pages of the bonus game, in a layout twice as large as others


def sprite(frame, x, y, more="", tag=""):
    return f"    Sprite{tag and f' {tag}'}\n      frame {frame}\n      position {x} {y}\n{more}"


def words(tag, x, y, size, said="", color="255 236 150"):
    return (
        f"    Label {tag}\n{f'      text {said}' + chr(10) if said else ''}      font"
        f" Fonts/LeagueSpartan-ExtraBold.otf\n      fontSize {size}\n      fillColor {color}\n      strokeSize 4\n     "
        f" strokeColor 58 32 8\n      anchor 0.5 0.5\n      position {x} {y}\n"
    )


HIDDEN = "      visible no\n"  # until the game begins


def nests(step):
    """The eggs of a step, on two branches. The bird has her place beside them; tablets show what is between 283 and
    1989."""
    places = ((520, 240), (770, 668), (1020, 236), (1270, 660), (1520, 240))
    eggs = "".join(
        f"      SpriteMenuItem {200 + i + 5 * step}\n        normal rezevaro_bonus_egg.png\n        anchor 0.5 0.5\n   "
        f"     position {x} {y}\n        scale 1.6\n"
        for i, (x, y) in enumerate(places)
    )
    return (
        "    Menu 1\n"
        + eggs
        + "".join(sprite("rezevaro_nest.png", x, y - 128, "      scale 1.75\n") for x, y in places)
    )


def bonus_pages():
    def page(body):
        return "  Node\n    size 2272 1280\n" + body

    steps = 5
    ground = sprite("rezevaro_scene.png", 1136, 480, "      scale 2.5\n") + sprite(
        "rezevaro_treetop.png", 1136, 2080, "      scale 2.5\n"
    )
    sign = (
        sprite("rezevaro_plank.png", 640, 1000, "      scale 1.5\n" + HIDDEN, 402)
        + words(403, 640, 1036, 42, "rezevaro_bonus_pick", "255 255 255")
        + HIDDEN
        + words(404, 500, 968, 42, "rezevaro_bonus_win", "255 216 110")
        + HIDDEN
        + words(400, 720, 968, 64)
        + HIDDEN
    )
    pages = [page(ground), page("    Node 401\n      position 1700 762\n"), page(sign)]
    pages += [f"  Layout\n    file Layouts/Bonus/fixed_options_{name}.ccbi\n" for name in ("welcome", "summary")]
    return (
        "# The nests. The pages are the way up to them, the bird's place, the sign, the welcome, the summary, and the"
        " eggs of each step; written by\n# draw_games.py.\nNode\n  size 2272 1280\n"
        + "".join(pages + [page(nests(step)) for step in range(steps)])
        + "end\n"
    )


# ---- The scene's layout: tablets are higher, and have less room at the sides

PLACES = {
    "phone": dict(
        size="1136 640",
        scene="568 320",
        scale=1.27,
        title="950 505",
        title_scale=0.75,
        board="962 122",
        bush="1040 100",
        corners=("60 100", "840 560"),
        told="480 520",
        rounds="412 520",
        multiplier="612 520",
    ),
    "tablet": dict(
        size="1024 768",
        scene="512 384",
        scale=1.3,
        title="868 620",
        title_scale=0.62,
        board="892 136",
        bush="950 118",
        corners=("14 108", "764 690"),
        told="420 640",
        rounds="352 640",
        multiplier="552 640",
    ),
}


def scene_layout(device):
    at = PLACES[device]
    anchored = "      anchor 0.5 0\n"
    return (
        f"# The meadow on a {device}. Its pages are the meadow with the places of the board and its sign, the control"
        f" bar, and what\n# is told in free rounds; written by draw_games.py.\nNode\n  size {at['size']}\n  Node\n   "
        f" size {at['size']}\n"
        + sprite("rezevaro_scene.png", *at["scene"].split(), f"      scale {at['scale']}\n")
        + sprite("rezevaro/title.png", *at["title"].split(), f"      scale {at['title_scale']}\n", 101)
        + sprite("rezevaro_win_board.png", *at["board"].split(), anchored, 102)
        + sprite("rezevaro_bush.png", *at["bush"].split(), anchored + "      scale 0.9\n", 103)
        + "".join(f"    Node {104 + i}\n      position {corner}\n" for i, corner in enumerate(at["corners"]))
        + words(156, 0, 0, 30, color="255 255 255")
        + words(157, 0, 0, 40)
        + f"  Layout\n    file Layouts/board_control_bar.ccbi\n  Node\n    size {at['size']}\n    NineSliceSprite\n    "
        "  frame game_bar/win.png\n      capInsets 30 29 30 29\n      size 360 48\n      anchor 0.5 0.5\n     "
        f" position {at['told']}\n"
        + words(1, *at["rounds"].split(), 22)
        + words(2, *at["multiplier"].split(), 24, color="255 120 120")
        + "end\n"
    )


# ---- The game

ITEMS = {"Alby": "VizArod2", "Barney": "DivUvod5", "Lily": "DivUvod1", "Mood": "DivUvod4", "Smush": "DivUvod3"}


class EggGame(BoardGame):
    def item(self, name):
        return ITEMS.get(name, self.prefix + name)


def portrait(draw):
    return at(65, 126, 1, draw())


PICTURES = {
    f"rezevaro/RezEvaro{draw.__name__.capitalize()}.png": (130, 130, partial(portrait, draw))
    for draw in (alby, barney, lily, mood, smush)
}
PICTURES |= {
    f"rezevaro/{item}.png": f"rezevaro/RezEvaro{name}.png" for name, item in ITEMS.items()
}  # for the pay table
PICTURES |= {
    "rezevaro/RezEvaroWildCard.png": (130, 130, partial(portrait, devil)),
    "rezevaro/RezEvaroBonus.png": (130, 140, bonus),
    "rezevaro/RezEvaroScatter.png": (130, 140, scatter),
    "rezevaro_win_board.png": (240, 290, sign),
    "rezevaro_bush.png": (220, 110, bush),
    "rezevaro_blick.png": (40, 120, shine),
    "rezevaro_bonus_popup.png": (480, 480, lambda: announcement("Bonus", "", small_egg(True, 240, 210, 2))),
    "rezevaro_scatter_popup.png": (
        480,
        480,
        lambda: announcement(
            "Rounds",
            "FREE",
            f'<g transform="translate(130 96) scale(1.45)">{parachute()}</g>' + small_egg(False, 240, 290, 1),
        ),
    ),
    "rezevaro_megawin_title.png": (460, 230, mega_title),
    "rezevaro_megawin_right_star.png": (100, 100, eggs_star),
    "RezEvaro5InARowPublish.png": (70, 70, lambda: at(35, 68, 0.62, alby(face="glad"))),
    "RezEvaroBonusPublish.png": (70, 70, lambda: small_egg(True, 35, 35, 0.62)),
}
PICTURES |= {f"rezevaro_win_board_anim_{i}.png": (240, 290, partial(sign, i)) for i in (0, 1)}
PICTURES |= {f"rezevaro_megawin_background_{i}.png": (500, 250, partial(mega_background, i)) for i in (0, 1)}

GAME = EggGame(
    "RezEvaro",
    "Parachute Eggs",
    ("#c8f0ff", "#3fa8e0", "#0c4a7a"),
    ["Smush", "Mood", "Lily", "Barney", "Alby"],
    icon=partial(portrait, barney),
    scene=meadow,
    pictures=PICTURES,
    more_sheets={"eggs": eggs(), "nests": bonus_pictures()},
    halved=("eggs",),
    sharp=("eggs",),
    backgrounds={"treetop": treetop},
    loading=preload_pictures(),
    sheets=("rezevaro_bonus_popup", "rezevaro_scatter_popup", "rezevaro_5_in_a_row_publish", "rezevaro_bonus_publish"),
    rules=(
        ("WildCard", "Turns into the bird that has come most often."),
        ("Scatter", "An egg on a parachute brings five free rounds, and all wins are doubled."),
        ("Bonus", "A golden egg leads up to the nests: open an egg on each branch, until one of them goes off."),
    ),
    files={"bonus.ccbi": bonus_pages()} | {f"{device}.ccbi": scene_layout(device) for device in PLACES},
    sounds={
        f"rezevaro_sfx_{name}.wav": file
        for name, file in {
            "GUI_Up": CLICK,
            "GUI_Down": CLICK,
            "paytable_On_Off": CLICK,
            "iconWin_Regular": "slots_win.wav",
            "bonus_starts": "Gift_Free_Rounds.wav",
            "scatter_starts": "Gift_Free_Rounds.wav",
            "popup_megawin_showing": "Gift_Level_Up.wav",
            "bonus_choose_Win": BELL,
            "bonus_choose_GameOver": "slots_reel_stop.wav",
        }.items()
    },
    note="So many birds alike win so many times the prize on the sign.",
)
