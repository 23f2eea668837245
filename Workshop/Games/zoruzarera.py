"""Halos and Horns: heaven and hell, in an arch of reels. The bonus game leads up the stairway to heaven."""
import math
from types import SimpleNamespace

from bonus_stages import formula_keys
from draw import at, rounded, shape, star, symbol, text
from game_files import BELL, CHEER, CLICK, ByDevice, Machine, option
from layouts import (
    CREAM,
    MIDDLE,
    Node,
    appear,
    button,
    fade,
    include,
    label,
    layout,
    menu,
    node,
    page,
    plate,
    plate_button,
    pulse,
    sprite,
    summary,
    timeline,
    title,
)
from motifs import animals, both, circle, curve, ellipse, on_circle, people, wardrobe
from motifs.people import person, wings
from motifs.scenery import cloud, sky
from sheets import alone, gradients
from slot_kit import Game, blurred, emblem

ZONE = "zoruzarera"
COLORS = "#fff0b0", "#e0861a", "#2a1038"

# ---- Fire and clouds


def flame(x, base, width, height, lean=0):
    """It stands on its base."""
    body = ""
    for part, color in ((1, "#e8341a"), (0.74, "#ff8a1e"), (0.46, "#ffe27a")):
        w, h = width * part / 2, height * part
        body += (
            f'<path d="M{x - w:.1f},{base} Q{x - w * 1.2:.1f},{base - h * 0.5:.1f} {x + lean:.1f},{base - h:.1f}'
            f" Q{x + w * 1.2:.1f},{base - h * 0.45:.1f} {x + w:.1f},{base}"
            f' Q{x},{base + h * 0.08:.1f} {x - w:.1f},{base} Z" fill="{color}"/>'
        )
    return body


def fire(x, base, width, height, count, phase=0.0):
    """A row of flames."""
    return "".join(
        flame(
            x + width * (i + 0.5) / count,
            base,
            1.5 * width / count,
            height * (0.72 + 0.28 * math.sin(2.1 * i + math.tau * phase)),
            6 * math.sin(1.7 * i + math.tau * phase),
        )
        for i in range(count)
    )


# ---- Symbols of 130 × 130: those of heaven have even numbers


def archangel():
    return person(
        lady=False,
        hair="curly",
        color="golden",
        eyes="#3a8ae0",
        wears="tunic",
        cloth=("#ffffff", "#f0f4ff", "#b4c4e8"),
        edge="#4a5c8c",
        hat="halo",
        behind=wings("#ffffff", "#f0f6ff", "#b8ccf0"),
        size=0.94,
        turn=0.4,
        tilt=3,
    )


def fiend():
    return person(
        lady=False,
        skin="rosy",
        hair="slick",
        color="black",
        eyes="#e0402c",
        wears="cloak",
        cloth=("#ff7a6a", "#b80c20", "#4a0008"),
        edge="#2c0004",
        hat="horns",
        brows="stern",
        mouth="grin",
        beard="goatee",
        blush=False,
        turn=-0.5,
        tilt=-3,
    )


def blue_dragon():
    return animals.dragon(("#d0f4ff", "#3c9cf0", "#123c9c"), "#06164c", ("#ffffff", "#a8d4ff", "#4a7ad0"), "#fff06a")


def gate(bars, edge, behind, ornament):
    """Two wings of iron or gold between pillars."""
    rods = "".join(
        curve(f"M{x},{44 + abs(x - 65) * 0.42:.0f} V112", edge, 8)
        + curve(f"M{x},{44 + abs(x - 65) * 0.42:.0f} V112", bars[1], 4)
        for x in (36, 47, 58, 72, 83, 94)
    )
    pillar = (
        rounded(8, 34, 18, 86, 4, "url(#bars)", edge, 4)
        + rounded(4, 26, 26, 12, 4, "url(#bars)", edge, 4)
        + circle(17, 19, 8, "url(#bars)", edge, 3.6)
    )
    return gradients(bars=bars) + symbol(
        behind
        + rods
        + curve("M28,62 Q65,12 102,62 M28,88 H102", edge, 11)
        + curve("M28,62 Q65,12 102,62 M28,88 H102", bars[0], 6)
        + curve("M65,40 V114", edge, 4)
        + both(pillar)
        + ornament
    )


def heaven_gate():
    puffs = "".join(
        circle(x, 116, r, "#ffffff", "#9cb4e0", 3) for x, r in ((12, 15), (38, 13), (64, 15), (92, 13), (117, 15))
    )
    return gate(
        ("#fffbd0", "#ffcf3a", "#c07a0a"),
        "#6b3300",
        '<circle cx="65" cy="62" r="54" fill="url(#glow)"/>',
        puffs + f'<path d="{star(65, 24, 16, 7)}" fill="#fff" stroke="#6b3300" stroke-width="3"/>',
    )


def hell_gate():
    skull = alone(f'<g transform="translate(65 24)">{wardrobe.skull(0, 0, 0.5)}</g>')
    return gate(
        ("#9a8aa8", "#4a3a58", "#1c1026"), "#0c0412", fire(22, 118, 86, 84, 4), skull + fire(4, 124, 122, 26, 7, 0.3)
    )


def harp():
    strings = "".join(curve(f"M{44 + i * 10},{34 + i * 2.4:.0f} V{104 - i * 9}", "#fff", 2.4) for i in range(6))
    frame = "M32,16 Q34,66 36,112 Q72,104 104,56 Q112,44 106,32 Q98,20 86,28 Q66,40 50,22 Q42,8 32,16 Z"
    return gradients(wood=("#fffbd0", "#ffc93a", "#b8700a")) + symbol(
        curve(frame, "#6b3300", 17)
        + strings
        + curve(frame, "url(#wood)", 10)
        + curve("M34,22 Q36,66 38,104 M50,18 Q68,32 88,22", "#fff", 2.6, 0.7)
        + circle(34, 15, 9, "url(#wood)", "#6b3300", 3.6)
        + f'<path d="{star(34, 15, 6, 2.6)}" fill="#fff"/>'
    )


def prong():
    """The devil's fork, in his fire."""
    tines = (
        "M65,10 L76,36 H70 V60 H92 V34 H84 L98,12 L112,34 H104 V72 H70 V126 H60 V72 H26 V34 H18 L32,12 L46,34 H38 V60"
        " H60 V36 H54 Z"
    )
    return gradients(steel=("#ffb0a0", "#e0202c", "#6c0410")) + symbol(
        fire(10, 126, 110, 46, 5)
        + f'<g transform="rotate(14 65 65)">{shape(tines, "url(#steel)", "#3c0008", 4.4)}'
        + curve("M65,22 V118 M32,22 V40 M98,22 V40", "#fff", 2.6, 0.5)
        + "</g>"
    )


def heart(left=True, right=True):
    """Half of it is an angel's, and half a devil's."""
    feathers = shape("M40,70 Q10,76 -6,50 Q-12,30 2,26 Q-6,8 8,2 Q34,6 48,44 Z", "#ffffff", "#6a7cb0", 4) + curve(
        "M38,62 Q16,58 4,40 M42,52 Q22,40 12,18", "#b4c4e8", 3
    )
    leather = shape(
        "M40,70 Q30,60 20,72 Q16,56 2,62 Q2,44 -10,40 Q4,16 22,6 Q40,20 48,44 Z", "#8c1424", "#2c0004", 4
    ) + curve("M46,46 Q24,36 20,70 M46,46 Q20,24 2,60", "#2c0004", 3)
    halves = {True: ("#ffe9ee", "#ff9ab4", "#e0507c"), False: ("#ff8a6a", "#d8141e", "#5c0008")}
    whole = "M65,112 Q14,76 20,44 Q28,20 48,24 Q60,28 65,42 Q70,28 82,24 Q102,20 110,44 Q116,76 65,112 Z"
    right_half = (
        '<clipPath id="rightHalf"><rect x="65" width="65" height="130"/></clipPath><g clip-path="url(#rightHalf)">'
        f'<path d="{whole}" fill="url(#bad)"/></g>'
        if right and left
        else ""
    )
    halo = ellipse(44, 14, 24, 7, "none", "#8a5a04", 8) + ellipse(44, 14, 24, 7, "none", "#ffe46a", 4.4)
    horn = shape("M78,28 Q92,20 92,-4 Q108,12 98,34 Z", "url(#bad)", "#3c0004", 4)
    return gradients(good=halves[True], bad=halves[False]) + symbol(
        (feathers if left else leather)
        + f'<g transform="translate(130 0) scale(-1 1)">{leather if right else feathers}</g>'
        + shape(whole, "url(#good)" if left else "url(#bad)", "#4a0414", 5)
        + right_half
        + f'<path d="{whole}" fill="none" stroke="#4a0414" stroke-width="5"/>'
        + curve("M32,50 Q34,36 46,34", "#fff", 6, 0.8)
        + (halo if left else mirror_x(horn))
        + (horn if right else mirror_x(halo))
    )


def mirror_x(body):
    return f'<g transform="translate(130 0) scale(-1 1)">{body}</g>'


def steps():
    """For the bonus: up into the light."""
    stairs = "".join(
        rounded(18 + i * 5, 104 - i * 17, 94 - i * 10, 17, 3, "url(#marble)", "#5c6a9c", 3.4) for i in range(5)
    )
    return gradients(marble=("#ffffff", "#d4e0ff")) + symbol(
        '<circle cx="65" cy="34" r="40" fill="url(#glow)"/>'
        + stairs
        + f'<path d="{star(65, 18, 17, 7)}" fill="url(#gold)" stroke="#6b3300" stroke-width="3"/>'
    )


# ---- The arch: each reel's left and lowest points from the middle reel's foot, its width and height

REELS = (-3, -150, 160, 392), (156, -75, 160, 342), (320, 0, 160, 292), (482, -75, 160, 342), (643, -150, 160, 392)
ARCH = 860, 624  # its middle is the middle reel's


def windows(grown=0):
    return [(30 + x - grown, 458 - y - h - grown, w + 2 * grown, h + 2 * grown) for x, y, w, h in REELS]


def boxes(grown, radius, look):
    return "".join(
        f'<rect x="{x}" y="{y}" width="{w}" height="{h}" rx="{radius}" {look}/>' for x, y, w, h in windows(grown)
    )


def front():
    """Of gold at heaven's side, of glowing iron at hell's."""
    rim = (
        '<linearGradient id="rim"><stop offset="0" stop-color="#fffbe0"/><stop offset="0.3" stop-color="#ffcf4a"/>'
        '<stop offset="0.5" stop-color="#f08a1e"/><stop offset="0.72" stop-color="#b8141c"/><stop offset="1"'
        ' stop-color="#4a0a18"/></linearGradient><linearGradient id="edge"><stop offset="0" stop-color="#ffffff"/>'
        '<stop offset="0.5" stop-color="#ffe27a"/><stop offset="1" stop-color="#ff5a2a"/></linearGradient>'
    )
    lamps = "".join(
        circle(x + w * (i + 0.5) / 4, y + 6.5, 4.2, "url(#bulbOn)", "#7c4413", 1.6)
        for x, y, w, h in windows(13)
        for i in range(4)
    )
    inner, dark, bright = (
        boxes(*box, f'fill="{color}"')
        for box, color in (((-2, 5), "#000"), ((15, 16), "#1c0818"), ((12, 13), "url(#rim)"))
    )
    holes = f'<mask id="holes"><rect width="{ARCH[0]}" height="{ARCH[1]}" fill="#fff"/>{inner}</mask>'
    feet = "".join(
        circle(x, y, r, "#ffffff", "#b4c4e8", 3)
        for x, y, r in ((14, 604, 13), (38, 612, 12), (64, 612, 13), (92, 613, 11), (16, 584, 9))
    ) + fire(728, 623, 128, 34, 8)
    return (
        rim
        + holes
        + f'<g mask="url(#holes)">{dark}{bright}{lamps}</g>'
        + boxes(-1, 5, 'fill="none" stroke="url(#edge)" stroke-width="3.4"')
        + feet
    )


def strips():
    body = gradients(
        day=("#142a5c", "#3a64b0", "#142a5c"),
        between=("#24143c", "#4a2c6c", "#24143c"),
        night=("#2c0410", "#7a1420", "#2c0410"),
    )
    for (x, y, w, h), look in zip(windows(), ("day", "day", "between", "night", "night")):
        body += f'<rect x="{x}" y="{y}" width="{w}" height="{h}" fill="url(#{look})"/>' + curve(
            f"M{x + 14},{y + h / 3:.0f} h{w - 28} M{x + 14},{y + 2 * h / 3:.0f} h{w - 28}", "#fff", 2, 0.22
        )
    return body


def arch_shape(look):
    """Of the reels alone, at half the size."""
    return (
        '<g transform="scale(0.5)">'
        + "".join(f'<rect x="{x + 3}" y="{292 - y - h}" width="{w + 4}" height="{h}" {look}/>' for x, y, w, h in REELS)
        + "</g>"
    )


# ---- What moves over the reels

BORDERS = 5  # drawings of the fire around a cell, for 40 frames


def burning(phase):
    """Around a symbol of hell, 160 × 120."""
    return (
        fire(4, 118, 152, 34, 9, phase)
        + (
            f'<g transform="translate(0 0)">{curve("M10,112 V12 H150 V112 Z", "#3c0004", 9)}'
            f'{curve("M10,112 V12 H150 V112 Z", "#ff5a1e", 5)}{curve("M10,112 V12 H150 V112 Z", "#ffe27a", 1.8)}</g>'
        )
        + fire(6, 16, 148, 16, 11, phase + 0.4)
    )


def messenger(who, seen, lift):
    """Comes and goes in light, 150 × 131."""
    if seen <= 0:
        return '<rect width="1" height="1" fill="#fff" opacity="0.01"/>'
    return (
        f'<circle cx="75" cy="66" r="{64 * seen:.0f}" fill="url(#glow)" opacity="0.9"/>'
        f'<g opacity="{seen:.2f}">{at(75, 68 - lift, 0.55 + 0.4 * seen, who())}</g>'
    )


def messenger_frames(folder, who):
    """A hundred: it appears, hovers and vanishes."""
    drawn = {f"{folder}/{1 + 3 * i:04}": (0.25 * (i + 1), 0) for i in range(3)}
    hover = [(f"{folder}/{10 + 5 * i:04}", lift) for i, lift in enumerate((0, 3, 5, 3))]
    drawn |= {name: (1, lift) for name, lift in hover} | {f"{folder}/0100": (0, 0)}
    found = {f"{ZONE}/{name}.png": (150, 131, lambda look=look: messenger(who, *look)) for name, look in drawn.items()}
    for frame in range(1, 101):
        other = (
            1 + 3 * ((frame - 1) // 3)
            if frame < 10
            else 10 + 5 * ((frame - 10) // 5 % 4)
            if frame < 88
            else 1 + 3 * ((96 - frame) // 3)
            if frame < 97
            else 100
        )
        found.setdefault(f"{ZONE}/{folder}/{frame:04}.png", f"{ZONE}/{folder}/{other:04}.png")
    return found


def infinity():
    loop = (
        "M60,30 Q42,4 24,8 Q6,14 8,30 Q6,46 24,52 Q42,56 60,30 Q78,4 96,8 Q114,14 112,30 Q114,46 96,52 Q78,56 60,30 Z"
    )
    return symbol(curve(loop, "#6b3300", 16) + curve(loop, "#ffd84a", 10) + curve(loop, "#fff8d0", 3, 0.8))


# ---- Scenes of 1136 × 640


def heaven(game=None):
    gates = at(150, 330, 2.1, heaven_gate())
    beams = "".join(
        f'<path d="M568,40 L{on_circle(568, 40, 900, a, 0)} L{on_circle(568, 40, 900, a + 0.09, 0)} Z" fill="#fff"'
        ' opacity="0.28"/>'
        for a in (0.1 + i * 0.225 for i in range(14))
    )
    return (
        sky("morning", (568, 60))
        + beams
        + gates
        + at(986, 330, 2.1, heaven_gate())
        + "".join(
            cloud(x, y, s, "#ffffff", "#c4d0f8", 1)
            for x, y, s in (
                (20, 440, 1.3),
                (300, 470, 1.2),
                (560, 500, 1.4),
                (830, 470, 1.2),
                (1110, 440, 1.3),
                (150, 560, 1.7),
                (440, 580, 1.5),
                (700, 580, 1.6),
                (990, 560, 1.7),
                (60, 90, 0.7),
                (320, 130, 0.6),
                (820, 120, 0.6),
                (1080, 90, 0.7),
            )
        )
    )


def hell(game=None):
    def spikes(y, color, seed):
        return shape(
            "M-20,640 V"
            + f"{y} "
            + " ".join(
                f"L{x},{y - 40 - (x * 7 + seed) % 130} L{x + 44},{y - (x * 3 + seed) % 30}" for x in range(0, 1140, 88)
            )
            + " V640 Z",
            color,
            "#1c0206",
            5,
        )

    teeth = shape(
        "M-20,-20 "
        + " ".join(
            f"L{x},{20 + (x * 5) % 50} L{x + 30},{90 + (x * 11) % 90} L{x + 60},{24 + (x * 3) % 40}"
            for x in range(0, 1140, 96)
        )
        + " L1160,-20 Z",
        "#2c0410",
        "#120104",
        5,
    )
    lava = (
        gradients(lava=("#ffe27a", "#ff7a1a", "#b8180c"))
        + shape("M-20,520 Q280,490 568,518 T1160,510 V660 H-20 Z", "url(#lava)", "#5c0408", 5)
        + curve("M40,560 Q160,546 300,562 M420,590 Q600,572 760,594 M820,556 Q960,544 1100,560", "#fff3a0", 6, 0.7)
    )
    return (
        gradients(pit=("#1c0210", "#6c0c1c", "#e0441a", "#ffb04a"))
        + (
            '<rect width="1136" height="640" fill="url(#pit)"/><circle cx="568" cy="420" r="420" fill="url(#glow)"'
            ' opacity="0.45"/>'
        )
        + spikes(400, "#6c1018", 9)
        + spikes(490, "#3c0810", 40)
        + teeth
        + at(150, 380, 2.1, hell_gate())
        + at(986, 380, 2.1, hell_gate())
        + lava
        + fire(-10, 560, 330, 90, 7)
        + fire(820, 560, 330, 90, 7, 0.5)
        + fire(330, 650, 480, 70, 9, 0.2)
    )


def both_realms(game):
    """A crack of light parts them."""
    way = "M640,0 L600,110 L636,170 L560,300 L590,380 L520,500 L548,560 L500,640"
    return (
        f'<clipPath id="hellsSide"><path d="{way} H1136 V0 Z"/></clipPath>'
        + alone(heaven())
        + f'<g clip-path="url(#hellsSide)">{alone(hell())}</g>'
        + curve(way, "#fff6c0", 26, 0.35)
        + curve(way, "#ffe27a", 12, 0.8)
        + curve(way, "#ffffff", 5)
    )


# ---- The machine's layout


def place(device, phone_x, phone_y):
    """From the middle reel's foot; all is larger on tablets."""
    left, bottom = BOXES[device][:2]
    scale = 1 if device == "phone" else 1.2
    return left + phone_x * scale, bottom + phone_y * scale


BOXES = {"phone": (168, 258, 800, 292), "tablet": (32, 315, 960, 350)}


def behind(device):
    middle, scale = ((568, 320), 1) if device == "phone" else ((512, 384), 1.2)
    return [include(f"{ZONE}_backdrop.ccbi", at=middle, anchor=(0.5, 0.5), scale=scale, tag=600)]


def info(device):
    """In the place of the title."""
    x, y = place(device, 400, -112)
    return page(
        plate((420, 62), (x, y)),
        label("FREE SPINS", 25, (x - 112, y), CREAM),
        label(None, 42, (x + 36, y), tag=3),
        label(None, 32, (x + 150, y), "#ff9a8a", tag=2),
        include(f"{ZONE}_infinity.ccbi", at=(x + 36, y), tag=602, scale=0.8, visible=False),
        size=(1136, 640) if device == "phone" else (1024, 768),
    )


def foreground(device):
    scale = 1 if device == "phone" else 1.2
    return [sprite(f"{ZONE}/title.png", at=place(device, 400, -112), scale=0.88 * scale, tag=5)] + [
        include(f"{ZONE}_{realm}_mode.ccbi", at=place(device, 400, 120), scale=scale, tag=tag)
        for realm, tag in (("heaven", 603), ("hell", 604))
    ]


class Arch(Machine):
    def layout(self, zone, game, device, size):
        self.display = info(device)
        return super().layout(zone, game, device, size)


CHANGES = {"Heaven": ("heaven", "#ffffff"), "Hell": ("hell", "#ff3a1a")}
BACKDROP = layout(
    "What lies behind the arch in free rounds.",
    *(
        sprite(
            f"{ZONE}_{name}.png",
            at=MIDDLE,
            scale=1.25,
            opacity=0,
            during={realm: {"opacity": [(0, 255)]}, f"Leave {realm}": fade(255, 0, 1)},
        )
        for realm, (name, _) in CHANGES.items()
    ),
    *(
        Node(
            "ColorLayer",
            size=(1420, 800),
            position=(-142, -80),
            color=color,
            opacity=0,
            during={realm: {"opacity": [(0, 255), (1.2, 0, "out 2")]}},
        )
        for realm, (_, color) in CHANGES.items()
    ),
    timelines=[timeline("Both", 0.1)]
    + [timeline(realm, 1.2) for realm in CHANGES]
    + [timeline(f"Leave {realm}", 1) for realm in CHANGES],
)
INFINITY = layout(
    "Heaven is eternal.",
    sprite(f"{ZONE}/infinity.png", during={"Intinity Timeline": pulse(1.2, by=1.14)}),
    size=(0, 0),
    timelines=[timeline("Intinity Timeline", 1.2, next="Intinity Timeline")],
)


def mode_layout(words, symbol_name, color):
    coming = {"scale": [(0, 0), (0.4, 1, "backOut 2"), (1.5, 1), (1.8, 0, "backIn 2")]}
    return layout(
        f"{words}",
        sprite(
            "rays.png",
            scale=0,
            during={"Show": {"scale": [(0, 0), (0.4, 1.7), (1.5, 1.7), (1.8, 0)], "rotation": [(0, 0), (1.8, 60)]}},
        ),
        sprite(
            f"{ZONE}/ZoruzaRera{symbol_name}.png",
            at=(0, 40),
            scale=0,
            during={"Show": {"scale": [(0, 0), (0.4, 2.2, "backOut 2"), (1.5, 2.2), (1.8, 0, "backIn 2")]}},
        ),
        title(words, (0, -112), size=76, color=color, scale=0, during={"Show": coming}),
        size=(0, 0),
        timelines=[timeline("Show", 1.8)],
    )


INTRO = layout(
    "Tells of free rounds when the game is opened for the first time.",
    page(
        plate((760, 430), MIDDLE),
        title("Heaven or hell?", (568, 480)),
        sprite(f"{ZONE}/ZoruzaReraIcon10.png", (300, 350), scale=1.3),
        sprite(f"{ZONE}/ZoruzaReraIcon9.png", (836, 350), scale=1.3),
        include(f"{ZONE}_infinity.ccbi", at=(568, 396), name="infinity", scale=1.2),
        label(
            (
                "Three gates open eight free spins. A wild card on the middle reel turns heaven into hell, and hell"
                " into heaven."
            ),
            25,
            (568, 300),
            width=360,
        ),
        menu(plate_button("PLAY", (568, 160), name="play")),
    ),
    timelines=[timeline("Default Timeline", 0.1, autoplay=True)],
)

# ---- The bonus game: gates with lives, then figures beside a stairway

STAIRS = 10, 20, 50, 75, 150, 250, 500, 1000, 2500, 5000
TRANSFORM = "run transformation"
FIGURES = [(212 + 108 * (i % 5), 446 - 152 * (i // 5)) for i in range(15)]
STEP_PLACES = [(812 + 9 * i, 62 + 49 * i) for i in range(10)]


def figure(colors):
    """Who hides there? 100 × 136."""
    return gradients(cloak=colors) + symbol(
        shape("M50,8 Q80,10 80,44 Q96,70 94,126 Q50,138 6,126 Q4,70 20,44 Q20,10 50,8 Z", "url(#cloak)", "#14081c", 5)
        + shape("M50,24 Q68,26 67,48 Q64,66 50,68 Q36,66 33,48 Q32,26 50,24 Z", "#14081c", "#14081c", 2)
        + curve("M28,60 Q20,90 24,122 M72,60 Q80,90 76,122 M50,76 V126", "#14081c", 4, 0.5)
        + text(50, 58, 30, "?", "#ffe27a", "#14081c", 3)
    )


def stair(lit):
    """150 × 44."""
    return (
        gradients(**{f"stone{lit}": ("#ffffff", "#ffe27a", "#f0a21a") if lit else ("#e8f0ff", "#a8b8e4", "#6a7cb8")})
        + symbol(rounded(4, 4, 142, 34, 7, f"url(#stone{lit})", "#3a2a5c", 4))
        + curve("M14,12 H134", "#fff", 3, 0.7)
    )


def big_gate(pressed=False):
    """180 × 250."""
    bars = "".join(
        rounded(
            28 + i * 22,
            60 - (0, 18, 26, 26, 18, 0)[i],
            13,
            176 + (0, 18, 26, 26, 18, 0)[i],
            5,
            "url(#gold)",
            "#6b3300",
            3.4,
        )
        for i in range(6)
    )
    return (
        gradients(light=("#fff6d0", "#ffd06a", "#d88a1e") if pressed else ("#dcecff", "#8cb4f4", "#4a6cc8"))
        + shape("M8,244 V96 Q10,8 90,8 Q170,8 172,96 V244 Z", "url(#light)", "#3a2a5c", 7)
        + bars
        + rounded(18, 108, 144, 14, 5, "url(#gold)", "#6b3300", 3.4)
        + rounded(18, 200, 144, 14, 5, "url(#gold)", "#6b3300", 3.4)
        + '<path d="M8,244 V96 Q10,8 90,8 Q170,8 172,96 V244" fill="none" stroke="url(#gold)" stroke-width="7"/>'
        + circle(90, 154, 19, "url(#yellowBall)", "#6b3300", 4)
        + f'<path d="{star(90, 154, 12, 5)}" fill="#fff"/>'
    )


def doorway():
    """Behind the gate."""
    return (
        gradients(beyond=("#2c1c54", "#14082c"))
        + shape("M8,244 V96 Q10,8 90,8 Q170,8 172,96 V244 Z", "url(#beyond)", "#ffd84a", 7)
        + '<circle cx="90" cy="140" r="90" fill="url(#glow)" opacity="0.5"/>'
    )


GATE_PLACES = [(318 + 250 * i, 300) for i in range(3)]
RISES = {i + 1: f"{i + 1} gate goes up" for i in range(3)}


def gate_moves(gate, place):
    """The picked one opens first."""
    x, y = place
    moves = {TRANSFORM: {"scale": [(0, 0), (0.25 + 0.12 * gate, 0), (0.65 + 0.12 * gate, 1, "backOut 2")]}}
    for picked, name in RISES.items():
        start = 0.2 if picked == gate else 1.6
        moves[name] = {
            "position": [(0, x, y), (start, x, y), (start + 0.8, x, y + 170, "inOut 2")],
            "opacity": [(0, 255), (start + 0.3, 255), (start + 0.8, 0)],
        }
    return moves


GATES = layout(
    "Three gates, and the lives behind them.",
    *(
        sprite(
            f"{ZONE}/doorway.png",
            at,
            during={TRANSFORM: {"scale": [(0, 0), (0.36 + 0.12 * i, 0), (0.7 + 0.12 * i, 1)]}},
        )
        for i, at in enumerate(GATE_PLACES)
    ),
    *(
        label(
            "%d",
            92,
            at,
            CREAM,
            stroke=5,
            tag=i + 1,
            scale=0,
            during={
                name: {"scale": [(0, 0), (start, 0), (start + 0.4, 1, "backOut 3")]}
                for picked, name in RISES.items()
                for start in [0.6 if picked == i + 1 else 2]
            },
        )
        for i, at in enumerate(GATE_PLACES)
    ),
    include(f"{ZONE}_bonus_light.ccbi", at=MIDDLE, tag=19),
    menu(
        *(
            button(f"{ZONE}/gate", at, tag=i + 1, cascadeOpacity=True, during=gate_moves(i + 1, at))
            for i, at in enumerate(GATE_PLACES)
        ),
        tag=4,
    ),
    title("Choose a gate!", (568, 506)),
    label("Behind each are some lives.", 26, (568, 128)),
    timelines=[timeline(TRANSFORM, 1.2)] + [timeline(name, 3) for name in RISES.values()],
)
LIGHT = layout(
    "Light breaks out of the gates.",
    sprite(
        "rays.png",
        scale=2.4,
        opacity=0,
        during={TRANSFORM: {"opacity": [(0, 0), (0.6, 200), (3, 0)], "rotation": [(0, 0), (3, 50)]}},
    ),
    size=(0, 0),
    timelines=[timeline(TRANSFORM, 3)],
)
BOARD = layout(
    "The board of a popup comes.",
    plate((700, 380), (0, 0), during={TRANSFORM: appear()}),
    size=(0, 0),
    timelines=[timeline(TRANSFORM, 0.4)],
)
CLOUDS = layout(
    "They pass by.",
    *(
        sprite(
            f"{ZONE}/cloud.png",
            (x, y),
            scale=size,
            opacity=210,
            during={TRANSFORM: {"position": [(0, x, y), (30, x + way, y), (60, x, y)]}},
        )
        for x, y, size, way in ((160, 520, 1.2, 260), (900, 430, 1, -300), (420, 60, 1.6, 200))
    ),
    timelines=[timeline(TRANSFORM, 60, next=TRANSFORM)],
)
APPEARANCES = [f"{i + 1} angel appear" for i in range(15)]
REVEAL = layout(
    "Who has hidden there.",
    sprite("glow.png", scale=0, during={name: {"scale": [(0, 0), (0.3, 3), (0.9, 1.6)]} for name in APPEARANCES}),
    sprite(
        f"{ZONE}/ZoruzaReraIcon10.png",
        scale=0,
        during={
            name: {
                "scale": [(0, 0.2), (0.4, 1.15, "backOut 3"), (0.9, 0.86)],
                "position": [(0, 0, -20), (0.4, 0, 8), (0.9, 0, 0)],
            }
            for name in APPEARANCES
        },
    ),
    sprite(
        f"{ZONE}/ZoruzaReraIcon9.png",
        scale=0,
        during={
            TRANSFORM: {
                "scale": [(0, 0.2), (0.3, 1.2, "backOut 3"), (0.9, 0.86)],
                "rotation": [(0, 0), (0.4, -12), (0.55, 12), (0.7, -8), (0.9, 0)],
            }
        },
    ),
    size=(0, 0),
    timelines=[timeline(name, 0.9) for name in (*APPEARANCES, TRANSFORM)],
)
STAIR = layout(
    "A step lights up.",
    sprite(f"{ZONE}/stair.png"),
    sprite(
        f"{ZONE}/stair_lit.png", opacity=0, during={TRANSFORM: {"opacity": [(0, 0), (0.2, 255), (0.4, 60), (0.6, 255)]}}
    ),
    size=(0, 0),
    timelines=[timeline(TRANSFORM, 0.6)],
)
STAIR_LABEL = layout(
    "Its value, and the angel who stands there.",
    sprite(
        f"{ZONE}/ZoruzaReraIcon10.png",
        (-96, 8),
        scale=0,
        during={TRANSFORM: appear(scale=0.5), "disapeare timeline": {"scale": [(0, 0.5), (0.3, 0)]}},
    ),
    label(
        "%d",
        27,
        (0, 1),
        "#ffffff",
        tag=1,
        stroke=3,
        during={
            TRANSFORM: {"scale": [(0, 1), (0.3, 1.4, "backOut 3")]},
            "disapeare timeline": {"scale": [(0, 1.4), (0.3, 1)]},
        },
    ),
    size=(0, 0),
    timelines=[timeline(TRANSFORM, 0.4), timeline("disapeare timeline", 0.3)],
)

BONUS = layout(
    (
        "The stairway to heaven. Its pages are the scene, the welcome, the gates, the figures"
        " with the popup\n# that comes before them, and the summary."
    ),
    page(
        Node("ColorLayer", size=(1420, 800), position=(-142, -80), color="#140828"),
        sprite(f"{ZONE}_heaven.png", MIDDLE, scale=1.25, tag=13),
        include(f"{ZONE}_bonus_clouds.ccbi", tag=46),
    ),
    page(
        include(f"{ZONE}_bonus_board.ccbi", at=MIDDLE, tag=23),
        title("pick_bonus_title", (568, 440), size=54),
        label("pick_bonus_rules", 25, (568, 335), width=600),
        menu(plate_button("START", (568, 205), tag=5100), tag=1),
    ),
    page(include(f"{ZONE}_bonus_gates.ccbi", tag=47)),
    page(
        node(
            include(f"{ZONE}_bonus_board.ccbi", at=MIDDLE, tag=23),
            title("Beware of the demons!", (568, 440), size=54),
            label("Find the angels who lead you up. So many demons will end the game:", 25, (568, 372), width=560),
            label("%lld", 84, (568, 290), CREAM, stroke=5, tag=693),
            menu(plate_button("GO ON", (568, 200), tag=5100), tag=1),
            tag=53,
        ),
        node(
            node(
                *(include(f"{ZONE}_bonus_stair.ccbi", at, tag=value) for value, at in zip(STAIRS, STEP_PLACES)), tag=444
            ),
            node(
                *(include(f"{ZONE}_bonus_stair_label.ccbi", at, tag=value) for value, at in zip(STAIRS, STEP_PLACES)),
                tag=445,
            ),
            menu(*(button(f"{ZONE}/figure", at, tag=i + 1) for i, at in enumerate(FIGURES)), tag=2216),
            node(*(include(f"{ZONE}_bonus_reveal.ccbi", at, tag=i + 1) for i, at in enumerate(FIGURES)), tag=2215),
            tag=54,
            visible=False,
        ),
        label(None, 23, (428, 36), CREAM, tag=313),
    ),
    page(include(f"{ZONE}_bonus_light.ccbi", at=(568, 340), tag=23), *summary(700, 701, 702, 704).children),
)

# ---- The game

NAMES = {
    10: ("FemaleAngel", people.angel),
    9: ("FemaleDevil", people.devil),
    8: ("MaleAngel", archangel),
    7: ("MaleDevil", fiend),
    6: ("BlueDragon", blue_dragon),
    5: ("RedDragon", animals.red_dragon),
    4: ("HeavenGate", heaven_gate),
    3: ("HellGate", hell_gate),
    2: ("Harp", harp),
    1: ("DevilsProng", prong),
}


class HalosAndHorns(Game):
    def symbols(self):
        signs = {name: draw for name, draw in super().symbols().items() if not name.startswith("Icon")}
        return {f"Icon{number}": NAMES[number][1] for number in sorted(NAMES)} | signs

    def moving(self):
        return [f"Icon{number}" for number in range(5, 11)] + ["WildCard", "Scatter", "Bonus"]


def realm_card(colors, motif):
    return lambda: emblem(SimpleNamespace(colors=colors), motif, "WILD")


CARDS = {
    "Heaven": realm_card(("#ffffff", "#bcd8ff", "#5c84d8"), lambda: heart(True, False)),
    "Hell": realm_card(("#ff9a5a", "#b8141c", "#2c0208"), lambda: heart(False, True)),
}
PICTURES = {
    "machine": (*ARCH, front),
    "reels": (*ARCH, strips),
    "reels_free": f"{ZONE}/reels.png",
    "arch": (405, 221, lambda: arch_shape('fill="#fff"')),
    "mist": (405, 221, lambda: arch_shape('fill="#000" opacity="0.55"')),
    "infinity": (120, 60, infinity),
    "cloud": (230, 100, lambda: cloud(115, 64, 1, "#ffffff", "#c4d0f8", 1)),
    "figure": (100, 136, lambda: figure(("#8c7cc0", "#4a3a7c", "#241444"))),
    "figure_pressed": (100, 136, lambda: figure(("#ffe9a0", "#c08a3a", "#5c340c"))),
    "stair": (150, 44, lambda: stair(False)),
    "stair_lit": (150, 44, lambda: stair(True)),
    "gate": (180, 250, big_gate),
    "gate_pressed": (180, 250, lambda: big_gate(True)),
    "doorway": (180, 250, doorway),
}
PICTURES |= {
    f"iconBorderHell/{i + 1:04}": (
        (160, 120, lambda i=i: burning(i / BORDERS))
        if i < BORDERS
        else f"{ZONE}/iconBorderHell/{i % BORDERS + 1:04}.png"
    )
    for i in range(40)
}
for _realm, _card in CARDS.items():
    PICTURES |= {
        f"ZoruzaReraWildCard_{_realm}": (130, 130, _card),
        f"blurred/ZoruzaReraWildCard_{_realm}": (65, 65, lambda card=_card: blurred(card)),
    }

MUSIC = {
    realm: {
        "AudioFileFormat": f"Music/{file}.ogg",
        "ShouldRestoreVolume": True,
        "TransitionsEvents": {
            "FREE_ROUNDS_SUMMARY_FINISHED": "@Rounds",
            "ROUND_STARTED": "@Rounds",
            f"StartScatter{other}Mode": other,
        },
    }
    for realm, other, file in (("Heaven", "Hell", "free_rounds"), ("Hell", "Heaven", "bonus_game"))
}
TO_REALMS = {"TransitionsEvents": {"StartScatterHeavenMode": "Heaven", "StartScatterHellMode": "Hell"}}
BOOM = "firework_bang.wav"
WINS = (
    "FemaleAngel",
    "FemaleDevil",
    "MaleAngel",
    "MaleDevil",
    "BlueDragon",
    "RedDragon",
    "GateToHeaven",
    "GateToHell",
    "Harp",
    "DevilProng",
)


GAME = HalosAndHorns(
    "ZoruzaRera",
    "Halos and Horns",
    COLORS,
    [],
    wild=heart,
    scatter=heaven_gate,
    bonus=steps,
    scene=both_realms,
    machine=Arch(
        lines=25, box=BOXES["phone"], tablet=BOXES["tablet"], behind=behind, front=foreground, draws_lines=True
    ),
    settings={
        "Game": {
            "BackgroundContainerNodeTagPath": "600",
            "IntinityTagPath": "602",
            "HeavenModeNodeTagPath": "603",
            "HellModeNodeTagPath": "604",
            "Timelines": {
                "ShowDefaultZoruzaReraBackground": "Both",
                "ShowHeavenModeTimeline": "Show",
                "ShowHellModeTimeline": "Show",
                "ShowHeavenBackgroundTimeline": "Heaven",
                "ShowHellBackgroundTimeline": "Hell",
                "ShowNormalFromHeavenBackgroundTimeline": "Leave Heaven",
                "ShowNormalFromHellBackgroundTimeline": "Leave Hell",
            },
            "Popup": {
                "ZoruzaReraWelcomePopup": {
                    "PlayButtonTagPath": INTRO.root.path("play"),
                    "IntinityTagPath": INTRO.root.path("infinity"),
                }
            },
            "SlotMachine": {
                "IconSize": ByDevice((104, 104), (124, 124)),
                "AnimatedIconSize": ByDevice((132, 110), (158, 131)),
                "MainMaskSpriteFrameName": f"{ZONE}/arch.png",
                "MistMaskSpriteFrameName": f"{ZONE}/mist.png",
                "ReelsToFollowForReels": ["-1", "-1", "-1", "1", "0"],
                "ScatterWildCardWeight": 3,
            },
            "Line": {"LineColors": ["ff5a2aff", "fff08aff"], "LineWidth": 6, "LineWidthSmooth": 3},
            "BackgroundMusicStates": MUSIC | {"Rounds": TO_REALMS, "FreeRounds": TO_REALMS},
            "Audio": {"soundForStopCentralReel": BELL},
        },
        "Bonus": {
            "Sounds": {
                "BackgroundMusic": "Music/bonus_game.ogg",
                "SoundPopupWelcome": CHEER,
                "SoundPopup": CLICK,
                "SoundGatePick": CLICK,
                "SoundGateReveal": CHEER,
                "SoundSilhouettePick": CLICK,
                "SoundAngelPick": BELL,
                "SoundDevilPick": BOOM,
                "SoundDevilBark": "SB_electric.wav",
                "SoundStairsHighlighted": "SB_bellring.wav",
                "SoundFailsLeftCounter": "SB_tick.wav",
                "SoundCounterWin": "coins.wav",
                "SoundPopupSummary": "Gift_Level_Up.wav",
            },
            "LocalizationKeys": formula_keys(f"{ZONE}_bonus_%s"),
        },
    },
    weights={"WildCard": 2.65},
    server={
        "BothWays": True,
        "MotionGraphs": {"Reels": []},
        "Symbols": {f"Icon{number}": {"PayRule": rule} for number, (rule, _) in NAMES.items()},
        "InFreeRounds": {"Symbols": {"WildCard": {"Reels": [2]}}},
        "Features": {"AlternatingModes": {"Modes": ["Heaven", "Hell"], "Reel": 2}},
    },
    bonus_steps=[
        {"Decision": "Pick", "Options": [option(i, "Selection", i + 1, 1) for i in (1, 2, 3)]},
        {
            "Decision": "Row",
            "Pays": "Last",
            "Options": [
                option(10 + i, "Multiplier", value, weight)
                for i, (value, weight) in enumerate(zip(STAIRS, (40, 30, 20, 14, 8, 4, 1.6, 0.5, 0.12, 0.04)))
            ]
            + [option(30 + i, "Strike", 0, 6) for i in range(5)],
        },
    ],
    files={
        "backdrop.ccbi": BACKDROP,
        "infinity.ccbi": INFINITY,
        "heaven_mode.ccbi": mode_layout("Heaven rules!", "Icon10", "#ffffff"),
        "hell_mode.ccbi": mode_layout("Hell breaks loose!", "Icon9", "#ff8a4a"),
        "scatter_intro.ccbi": INTRO,
        "bonus.ccbi": BONUS,
        "bonus_gates.ccbi": GATES,
        "bonus_light.ccbi": LIGHT,
        "bonus_board.ccbi": BOARD,
        "bonus_clouds.ccbi": CLOUDS,
        "bonus_reveal.ccbi": REVEAL,
        "bonus_stair.ccbi": STAIR,
        "bonus_stair_label.ccbi": STAIR_LABEL,
    },
    pictures={f"{ZONE}/{name}.png": picture for name, picture in PICTURES.items()}
    | messenger_frames("iconWildCardAngel", people.angel)
    | messenger_frames("iconWildCardDevil", people.devil),
    backgrounds={"heaven": heaven, "hell": hell},
    sounds={f"derovurevod_sfx_MainGame_{name}Win.wav": "slots_win.wav" for name in WINS}
    | {
        f"{ZONE}_sfx_{name}.wav": file
        for name, file in {
            "MainGame_ReelLoop": "SB_startspin.wav",
            "popup_scatter_welcome_start": CHEER,
            "Scatter_ChangeModeHeaven": CHEER,
            "Scatter_ChangeModeHell": BOOM,
            "popup_scatter_summary_close": CLICK,
        }.items()
    },
    texts={
        "pick_bonus_title": "The stairway to heaven",
        "pick_bonus_rules": (
            "Angels show you the steps, demons cost you lives. The last step that you reach is your prize."
        ),
        f"{ZONE}_bonus_Normal": "Bet per line x your step",
        f"{ZONE}_bonus_Scatter": "Bet per line x your step, doubled by the free spins",
        f"{ZONE}_bonus_Bonus": "Bet per line x your step x the bonus multiplier",
        f"{ZONE}_bonus_ScatterBonus": "Bet per line x your step x the multipliers",
    },
    rules=(
        ("WildCard", "Stands for every symbol but those on their signs. Lines pay from both sides of the arch."),
        (
            "Scatter",
            (
                "Three gates bring eight free spins with doubled wins. A wild card on the middle reel turns heaven into"
                " hell, or back."
            ),
        ),
        ("Bonus", "Three stairways lead to the bonus game: follow the angels, and beware of the demons."),
    ),
)
