"""Witches' Mirrors."""
import math

from classic_kit import repeated
from draw import at, rounded, shape, star, symbol, text
from game_files import Machine, property_list
from layouts import CREAM, GOLD, Node, fade, include, label, layout, node, page, plate, sprite, timeline, title
from motifs import animals, around, circle, curve, ellipse, people, scenery, treasures
from sheets import gradients
from slot_kit import Game

ZONE = "verozadiduzu"
COLORS = "#f0c8ff", "#8a3ac8", "#2a0a54"
INK = "#1c0834"
BOX = 248, 130, 640, 400  # so that tablets show the witches, too
WHITE_CLOTH, BLACK_CLOTH = ("#ffffff", "#c8f0b0", "#5aa848"), ("#8a6ac8", "#40207c", "#140628")
GOLDEN, PURPLE = ("#fff0a8", "#f0b83a", "#a8680c"), ("#b48cff", "#6a2ac8", "#2c0a64")  # hair
GREEN, VIOLET = ("#eaffd0", "#7ae02a", "#1c7a0c"), ("#f0e0ff", "#9576ff", "#3c1ca8")


# ---- The witches


def good_witch():
    return people.person(
        skin="fair",
        hair="wavy",
        color="golden",
        eyes="#2ac05c",
        wears="gown",
        cloth=("#ffffff", "#d8f8c0", "#7ac85a"),
        edge="#1c4a14",
        hat="witch",
        felt=("#ffffff", "#e0f8d0", "#8cc878"),
        band=("#ffe27a", "#d8941a"),
        necklace="greenBall",
        mouth="smile",
        turn=0.6,
    )


def bad_witch():
    return people.person(
        skin="green",
        hair="long",
        color="violet",
        eyes="#e0a01a",
        wears="cloak",
        cloth=("#8a6ac8", "#40207c", "#140628"),
        edge="#0a0418",
        hat="witch",
        felt=("#8a6ac8", "#40207c", "#140628"),
        band=("#c08cff", "#6a2ac8"),
        lips=("#c04ae0", "#7a1ab0", "#380458"),
        lids="sly",
        brows="stern",
        mouth="smirk",
        turn=-0.6,
    )


# She stands beside the reels; each part is 170 × 340, and moves by itself.


def robe(colors, edge):
    return gradients(robe=colors) + symbol(
        shape("M58,148 Q85,136 112,148 Q146,240 160,334 Q85,350 10,334 Q24,240 58,148 Z", "url(#robe)", edge, 5)
        + curve("M60,190 Q50,260 40,326 M85,180 V334 M110,190 Q120,260 130,326", edge, 3, 0.4)
    )


def bust(witch, colors, skin, edge):
    arms = "M20,226 Q44,264 66,252 M150,226 Q126,264 104,252"
    return gradients(robe=colors) + symbol(
        shape(
            "M104,160 Q140,176 150,222 L134,234 Q120,204 96,190 Z M66,160 Q30,176 20,222 L36,234 Q50,204 74,190 Z",
            "url(#robe)",
            edge,
            4.4,
        )
        + at(85, 84, 1.28, witch())
        + curve(arms, edge, 12)
        + curve(arms, skin, 6)
    )


def orb(colors, edge):
    return (
        gradients(orb=colors)
        + circle(85, 236, 44, "url(#glow)")
        + symbol(circle(85, 236, 27, "url(#orb)", edge, 4) + ellipse(76, 225, 9, 5, "#fff", opacity=0.9, turn=-34))
    )


def locks(colors, edge, length):
    """Long hair, which waves behind her."""
    lock = (
        f"M70,66 Q4,84 18,{length - 64} Q20,{length - 24} 5,{length} Q38,{length - 2} 46,{length - 44} Q50,130 84,96 Z"
    )
    side = shape(lock, "url(#locks)", edge, 4) + curve(f"M50,90 Q20,116 29,{length - 54}", colors[0], 3, 0.7)
    return gradients(locks=colors) + symbol(side + f'<g transform="translate(170 0) scale(-1 1)">{side}</g>')


def witch_part(about, picture, anchor, default, win, *behind):
    """The anchor is what it moves about, in parts of the picture."""
    place = 170 * anchor[0], 340 * anchor[1]

    def moving(changes):
        return {
            key: [
                (time, *(place[0] + value[0], place[1] + value[1])) if key == "position" else (time, value)
                for time, value in frames
            ]
            for key, frames in changes.items()
        }

    return layout(
        f"{about}.",
        *behind,
        sprite(
            f"{ZONE}/{picture}.png", at=place, anchor=anchor, during={"default": moving(default), "win": moving(win)}
        ),
        size=(170, 340),
        timelines=[timeline("default", 2.4, next="default"), timeline("win", 1.6, next="default")],
    )


def swing(degrees, seconds, times=1):
    """To both sides, and back."""
    step = seconds / times / 4
    return [
        (0, 0),
        *(
            (step * (4 * i + j), value)
            for i in range(times)
            for j, value in ((1, degrees), (2, 0), (3, -degrees), (4, 0))
        ),
    ]


HALO = sprite(
    f"{ZONE}/halo.png",
    at=(85, 190),
    opacity=0,
    during={"win": {"opacity": [(0, 0), (0.3, 255), (1.2, 200), (1.6, 0)], "scale": [(0, 0.6), (1.6, 1.6)]}},
)
PARTS = {  # from the last to the first
    "hair": ("Her hair", (0.5, 0.78), {"rotation": swing(1.6, 2.4)}, {"rotation": swing(7, 1.6, 2)}),
    "lower": (
        "Her robe",
        (0.5, 0),
        {"scale": [(0, (1, 1)), (1.2, (1.02, 1.01)), (2.4, (1, 1))]},
        {"scale": [(0, (1, 1)), (0.3, (0.94, 1.05)), (0.6, (1.06, 0.97)), (1, (1, 1)), (1.6, (1, 1))]},
        HALO,
    ),
    "upper": (
        "Her head and her arms",
        (0.5, 0.5),
        {"position": [(0, (0, 0)), (1.2, (0, 3)), (2.4, (0, 0))]},
        {
            "position": [(0, (0, 0)), (0.3, (0, 16)), (0.6, (0, 0)), (0.9, (0, 12)), (1.2, (0, 0)), (1.6, (0, 0))],
            "rotation": swing(4, 1.6),
        },
    ),
    "ball": (
        "Her crystal ball",
        (0.5, 0.31),
        {"scale": [(0, 1), (1.2, 1.07), (2.4, 1)]},
        {
            "position": [(0, (0, 0)), (0.5, (0, 26)), (1.1, (0, 26)), (1.6, (0, 0))],
            "scale": [(0, 1), (0.5, 1.5), (1.1, 1.3), (1.6, 1)],
        },
    ),
}
WITCHES = {"white": ("hair", "lower", "upper", "ball"), "black": ("hair_back", "lower", "hair", "upper", "ball")}


def witch_layout(name):
    parts = [include(f"{ZONE}_{name}_{part}.ccbi", at=(0, 0), name=part) for part in WITCHES[name]]
    there = {
        "in": {"position": [(0, 0, -420), (0.7, 0, 0, "backOut 1.2")]},
        "out": {"position": [(0, 0, 0), (0.5, 0, -420, "sineIn")]},
    }
    return layout(
        f"The {name} witch.",
        node(*parts, at=(0, -420), name="witch", during=there),
        size=(170, 340),
        timelines=[timeline("in", 0.7), timeline("out", 0.5)],
    )


SPARKLES = property_list(
    {
        "mostParticles": "50",
        "emissionRate": "34",
        "life": "1.1 0.4",
        "spread": "60 30",
        "angle": "90 60",
        "belonging": "grouped",
        "startColor": "180 255 140 255 60 0 60 0",
        "endColor": "255 255 255 0 0 0 0 0",
        "startSize": "26 10",
        "endSize": "8 4",
        "startSpin": "0 180",
        "endSpin": "240 180",
        "speed": "150 60",
        "gravity": "0 -60",
        "frame": f"{ZONE}/spark.png",
    }
)


def glowing(*names):
    """Comes with the first timeline and goes with the second."""
    return {names[0]: fade(0, 230, 0.3), names[1]: fade(230, 0)}


GLOW = layout(
    "The colour of the witch who has won, behind the reels.",
    *(
        sprite(
            f"{ZONE}/halo.png",
            at=(568, 330),
            color=color,
            scale=(7, 4),
            opacity=0,
            during=glowing(name, f"{name} ends"),
        )
        for name, color in (("good", "#44cd00"), ("bad", "#5a20ff"))
    ),
    timelines=[timeline(name, 0.4) for name in ("good", "good ends", "bad", "bad ends")],
)
REELS = layout(
    "Free rounds light up the sides of the reels.",
    *(
        sprite(
            f"{ZONE}/halo.png",
            at=(x, 330),
            color=color,
            scale=(0.8, 2.2),
            opacity=0,
            during=glowing("scatter", "normal"),
        )
        for x, color in ((240, "#7ae02a"), (896, "#9576ff"))
    ),
    timelines=[timeline("scatter", 0.4), timeline("normal", 0.4)],
)


# ---- Mirrors over reels, whose glass takes the colour of the witch


def glass():
    return (
        ellipse(64, 200, 52, 178, "#ffffff")
        + '<ellipse cx="64" cy="200" rx="52" ry="178" fill="#000" opacity="0.12"/>'
        + "".join(
            f'<path d="M{20 + i * 18},{70 + i * 34} l34,-44 l12,4 l-40,52 Z" fill="#fff" opacity="0.8"/>'
            for i in range(3)
        )
        + "".join(
            f'<path d="{star(64 + 30 * math.cos(i * 2.4), 200 + 130 * math.sin(i * 1.7), 9, 2, 4)}" fill="#fff"/>'
            for i in range(9)
        )
    )


def mirror_frame():
    """128 × 400."""
    jewels = "".join(
        circle(x, y, 7, "url(#purpleBall)" if i % 2 else "url(#greenBall)", INK, 2.4)
        for i, (x, y) in enumerate(around(64, 200, (57, 184), 16))
    )
    return ellipse(64, 200, 56, 186, "none", INK, 17) + ellipse(64, 200, 56, 186, "none", "url(#gold)", 11) + jewels


def shard():
    return shape("M4,30 L22,2 L38,20 L28,44 Z", "#ffffff", "#c8d8f0", 2)


SHARDS = [
    sprite(
        f"{ZONE}/shard.png",
        at=(64, 200),
        opacity=0,
        during={
            "break": {
                "opacity": [(0, 255), (0.5, 255), (0.8, 0)],
                "position": [
                    (0, 64, 120 + 40 * i),
                    (0.8, 64 + 150 * math.cos(i * 2.4), 120 + 40 * i - 150 * abs(math.sin(i * 1.9)), "sineOut"),
                ],
                "rotation": [(0, 0), (0.8, 200 + 40 * i)],
            }
        },
    )
    for i in range(6)
]
MIRROR = layout(
    "A mirror over a reel.",
    Node(
        "ColoredNode",
        sprite(f"{ZONE}/glass.png", at=(64, 200), name="glass"),
        sprite(f"{ZONE}/mirror.png", at=(64, 200)),
        cascadeOpacity=True,
        name="mirror",
        opacity=0,
        size=(128, 400),
        anchor=(0.5, 0.5),
        position=(64, 200),
        ignoreAnchor=False,
        during={
            "default": {"opacity": [(0, 0), (0.2, 255)], "scale": [(0, (0.1, 1)), (0.4, (1, 1), "backOut 1.4")]},
            "break": {"opacity": [(0, 255), (0.15, 255), (0.2, 0)], "scale": [(0, (1, 1)), (0.15, (1.06, 1.06))]},
        },
    ),
    *SHARDS,
    size=(128, 400),
    timelines=[timeline("default", 0.5), timeline("break", 0.8)],
)


# ---- Lightning between the witches


def bolt():
    """640 × 120."""
    points = [(0, 60)] + [(40 + i * 40, 60 + 44 * math.sin(i * 2.3)) for i in range(15)] + [(640, 60)]
    path = "M" + " L".join(f"{x:.0f},{y:.0f}" for x, y in points)
    return (
        '<filter id="soft"><feGaussianBlur stdDeviation="6"/></filter>'
        + f'<g filter="url(#soft)">{curve(path, "#ffffff", 22, 0.8)}</g>'
        + curve(path, "#ffffff", 8)
    )


def flicker(seconds):
    return {"opacity": [(i * 0.1, 255 if i % 2 else 90) for i in range(int(seconds * 10))] + [(seconds, 0)]}


def battle():
    """One bolt hits a mirror, or two meet."""
    short = {f"reel {reel}": 128 * reel + 64 for reel in range(1, 5)}
    left = {
        name: {"scale": [(0, (x / 640, 1)), (0.6, (x / 640, 1))], "opacity": flicker(0.6)["opacity"]}
        for name, x in short.items()
    }
    right = {
        name: {"scale": [(0, ((640 - x) / 640, 1)), (0.6, ((640 - x) / 640, 1))], "opacity": flicker(0.6)["opacity"]}
        for name, x in short.items()
    }
    for name, end in (("good", 0.8), ("bad", 0.2), ("equal", 0.5)):
        left[name] = {
            "scale": [(0, (0.5, 1)), (0.5, (0.62, 1.2)), (0.9, (0.4, 1)), (1.4, (end, 1.4))],
            "opacity": flicker(1.4)["opacity"],
        }
        right[name] = {
            "scale": [(0, (0.5, 1)), (0.5, (0.38, 1)), (0.9, (0.6, 1.2)), (1.4, (1 - end, 1))],
            "opacity": flicker(1.4)["opacity"],
        }
    puff = {
        name: {
            "opacity": [(0, 0), (seconds - 0.3, 0), (seconds - 0.15, 255), (seconds, 0)],
            "scale": [(0, 0.5), (seconds - 0.3, 0.5), (seconds, 3)],
        }
        for name, seconds in [*((name, 0.6) for name in short), ("good", 1.4), ("bad", 1.4), ("equal", 1.4)]
    }
    return layout(
        "Lightning over the reels.",
        sprite(f"{ZONE}/bolt.png", at=(0, 200), anchor=(0, 0.5), color="#8cff3a", opacity=0, during=left),
        sprite(f"{ZONE}/bolt.png", at=(640, 200), anchor=(1, 0.5), color="#b08cff", opacity=0, during=right),
        sprite(f"{ZONE}/halo.png", at=(320, 200), opacity=0, name="puff", during=puff),
        size=(640, 400),
        timelines=[timeline(name, 0.6) for name in short] + [timeline(name, 1.4) for name in ("good", "bad", "equal")],
    )


STRIKE = layout(
    "Lightning strikes a coin.",
    sprite(
        f"{ZONE}/strike.png",
        at=(64, 190),
        anchor=(0.5, 0.5),
        opacity=0,
        during={"strike": {"opacity": [(0, 255), (0.08, 90), (0.16, 255), (0.3, 0)]}},
    ),
    sprite(
        f"{ZONE}/halo.png",
        at=(64, 66),
        opacity=0,
        during={"strike": {"opacity": [(0, 0), (0.1, 255), (0.4, 0)], "scale": [(0, 0.2), (0.4, 0.6)]}},
    ),
    size=(128, 133),
    timelines=[timeline("strike", 0.45)],
)


# ---- Symbols


def coin():
    """It is worth as much as its label says."""
    return symbol(
        circle(65, 65, 58, "url(#gold)", "#5d2a04", 5)
        + circle(65, 65, 45, "url(#purpleBall)", "#5d2a04", 4)
        + "".join(f'<path d="{star(x, y, 6, 2.6)}" fill="#8a4a04"/>' for x, y in around(65, 65, 51, 8))
        + ellipse(46, 36, 13, 6, "#fff", opacity=0.7, turn=-34)
    )


def mystery():
    return symbol(
        shape(star(65, 65, 63, 50, 12), "url(#purpleBall)", INK, 4)
        + text(65, 98, 92, "?", "url(#gold)", INK, 12, "Lobster Two")
    )


def reveal(draw, step):
    return (
        circle(80, 66, 64 * math.sin(math.pi * (step + 1) / 7), "url(#glow)")
        + at(80, 66, 0.4 + 0.1 * step, draw())
        + "".join(
            f'<path d="{star(x, y, 10, 2, 4)}" fill="#fff"/>'
            for x, y in around(80, 66, (20 + 11 * step, 16 + 9 * step), 7, step)
        )
    )


def grove(game):
    """A clearing at night: what the reels leave to see is at both sides."""
    return (
        scenery.sky("magic", (568, 120))
        + scenery.hills(420, ("#5a3a9c", "#2c1a5c", "#140a34"), 2)
        + "".join(scenery.tree(x, 470, 300, "round", "green") for x in (60, 1070))
        + scenery.castle(300, 430, 0.5)
        + scenery.castle(840, 430, 0.5)
        + scenery.hills(480, ("#3c2a7c", "#1c1048", "#0c0628"), 4)
        + at(200, 520, 0.8, treasures.cauldron())
        + at(940, 520, 0.8, treasures.pumpkin())
        + scenery.grass(600, "#5a3a9c", 90)
    )


# ---- Messages


def message(*words, name="board"):
    return page(
        plate((560, 150), at=(320, 85)),
        *words,
        size=(640, 170),
        anchor=(0.5, 0.5),
        position=(320, 85),
        ignoreAnchor=False,
        scale=0,
        name=name,
    )


def told(about, seconds, run, *words):
    board = message(*words)
    board.during = {run: {"scale": [(0, 0), (0.4, 1, "backOut 2"), (seconds - 0.3, 1), (seconds, 0, "sineIn")]}}
    return layout(f"{about}.", board, size=(640, 170), timelines=[timeline(run, seconds)])


WELCOME = told("Respins begin", 2.2, "Wild Respin Message", title("", (320, 88), size=44, name="words"))
LEFT = told("So many respins are left", 1.3, "Respins Left Message", title("", (320, 88), size=44, name="words"))
TOTAL = told(
    "What the coins have brought",
    2.8,
    "summary",
    title("The coins have brought", (320, 118), size=42),
    label("0", 54, (320, 54), color=GOLD, stroke=4, name="win"),
)
COUNTER = layout(
    "What is left, and what the coins have brought.",
    plate((360, 40), (180, 20)),
    label("RESPINS", 18, (62, 20), CREAM),
    label("3", 24, (128, 20), GOLD, name="respins"),
    label("COINS", 18, (196, 20), CREAM),
    label("0", 24, (284, 20), GOLD, name="coins", during={"win": {"scale": [(0, 1), (0.12, 1.35), (0.4, 1)]}}),
    size=(360, 40),
    timelines=[timeline("default", 0.1), timeline("win", 0.4)],
)
BATTLE, WHITE, BLACK = battle(), witch_layout("white"), witch_layout("black")
FRONT = page(
    include(f"{ZONE}_white_witch.ccbi", at=(106, 130), scale=0.82, name="WhiteWitch"),
    include(f"{ZONE}_black_witch.ccbi", at=(891, 130), scale=0.82, name="BlackWitch"),
    page(
        *(include(f"{ZONE}_mirror.ccbi", at=(BOX[0] + 128 * reel, BOX[1]), tag=reel) for reel in range(1, 5)),
        name="MagicMirrors",
    ),
    include(f"{ZONE}_battle.ccbi", at=BOX[:2], name="BattleLightnings"),
    include(f"{ZONE}_strike.ccbi", at=BOX[:2], name="RespinLightningsCCB"),
    include(f"{ZONE}_counter.ccbi", at=(388, 94), visible=False, name="RespinCounterNode"),
    page(Node("ParticleSystem", particles=f"{ZONE}_sparkles.plist", position=(176, 190)), name="ParticlesNode"),
    include(f"{ZONE}_welcome.ccbi", at=(248, 245), name="MessageRespinCCB"),
    include(f"{ZONE}_left.ccbi", at=(248, 245), name="MessageRespinsLeftCCB"),
    include(f"{ZONE}_total.ccbi", at=(248, 245), name="RespinCCB"),
    tag=2950,
)
NODES = {child.name: f"2950,{child.tag}" for child in FRONT.children}
GAME = Game(
    "",
    "Witches' Mirrors",
    COLORS,
    [good_witch, bad_witch, treasures.spell_book, treasures.potion, animals.black_cat],
    wild=treasures.crystal_ball,
    scatter=treasures.cauldron,
    scene=grove,
    icon=bad_witch,
    machine=Machine(
        box=BOX,
        draws_lines=True,
        behind=[include(f"{ZONE}_glow.ccbi", tag=20), include(f"{ZONE}_reels.ccbi", tag=21)],
        front=[FRONT],
    ),
    pictures={
        f"{ZONE}/white_hair.png": (170, 340, lambda: locks(GOLDEN, "#7a4a04", 250)),
        f"{ZONE}/white_lower.png": (170, 340, lambda: robe(WHITE_CLOTH, "#1c4a14")),
        f"{ZONE}/white_upper.png": (170, 340, lambda: bust(good_witch, WHITE_CLOTH, "#ffd9bd", "#1c4a14")),
        f"{ZONE}/white_ball.png": (170, 340, lambda: orb(GREEN, "#1c4a14")),
        f"{ZONE}/black_hair_back.png": (170, 340, lambda: locks(PURPLE, "#0a0418", 290)),
        f"{ZONE}/black_hair.png": (170, 340, lambda: locks(PURPLE, "#0a0418", 210)),
        f"{ZONE}/black_lower.png": (170, 340, lambda: robe(BLACK_CLOTH, "#0a0418")),
        f"{ZONE}/black_upper.png": (170, 340, lambda: bust(bad_witch, BLACK_CLOTH, "#a4d45c", "#0a0418")),
        f"{ZONE}/black_ball.png": (170, 340, lambda: orb(VIOLET, "#0a0418")),
        f"{ZONE}/spark.png": (
            40,
            40,
            lambda: circle(20, 20, 18, "url(#glow)") + f'<path d="{star(20, 20, 18, 4, 4)}" fill="#fff"/>',
        ),
        f"{ZONE}/glass.png": (128, 400, glass),
        f"{ZONE}/mirror.png": (128, 400, mirror_frame),
        f"{ZONE}/shard.png": (42, 46, shard),
        f"{ZONE}/bolt.png": (640, 120, bolt),
        f"{ZONE}/halo.png": (260, 260, lambda: circle(130, 130, 128, "url(#glow)")),
        f"{ZONE}/strike.png": (
            128,
            240,
            lambda: '<filter id="soft"><feGaussianBlur stdDeviation="5"/></filter>'
            + "".join(
                f"<g{extra}>{curve('M70,0 L40,60 L84,96 L46,150 L78,184 L60,236', color, width)}</g>"
                for color, width, extra in (("#b08cff", 20, ' filter="url(#soft)"'), ("#ffffff", 8, ""))
            ),
        ),
        f"{ZONE}/TotalBetMultiplier.png": (130, 130, coin),
        f"{ZONE}/blurred/TotalBetMultiplier.png": f"{ZONE}/TotalBetMultiplier.png",
        f"{ZONE}/IconMysteryIcon.png": (130, 130, mystery),
        f"{ZONE}/Fake1.png": (130, 130, lambda: ""),
        f"{ZONE}/blurred/Fake1.png": f"{ZONE}/Fake1.png",
        f"{ZONE}/held.png": (
            128,
            133,
            lambda: gradients(night=("#3a1a70", "#1b0b3d")) + rounded(2, 2, 124, 129, 12, "url(#night)", "#ffd84a", 4),
        ),
    }
    | {
        name: picture
        for kind, draw in (("wild", treasures.crystal_ball), ("scatter", treasures.cauldron))
        for name, picture in repeated(
            f"{ZONE}/reveal/{kind}_%02d.png",
            1,
            40,
            [(160, 133, lambda draw=draw, step=step: reveal(draw, step)) for step in range(6)],
        ).items()
    },
    files={
        "glow.ccbi": GLOW,
        "reels.ccbi": REELS,
        "white_witch.ccbi": WHITE,
        "black_witch.ccbi": BLACK,
        "sparkles.plist": SPARKLES,
        "counter.ccbi": COUNTER,
        "mirror.ccbi": MIRROR,
        "battle.ccbi": BATTLE,
        "strike.ccbi": STRIKE,
        "welcome.ccbi": WELCOME,
        "left.ccbi": LEFT,
        "total.ccbi": TOTAL,
    }
    | {
        f"{witch}_{part}.ccbi": witch_part(
            PARTS[part.split("_")[0]][0], f"{witch}_{part}", *PARTS[part.split("_")[0]][1:]
        )
        for witch, parts in WITCHES.items()
        for part in parts
    },
    settings={
        "Game": {
            "TagPaths": (
                {
                    name: NODES[name]
                    for name in ("WhiteWitch", "BlackWitch", "BattleLightnings", "MagicMirrors", "ParticlesNode")
                }
                | {
                    "BackgroundNode": "20",
                    "ReelsNode": "21",
                    "MirrorGlass": MIRROR.root.path("glass"),
                    "WinPuff": f"{NODES['BattleLightnings']},{BATTLE.root.path('puff')}",
                }
                | {
                    key: f"{NODES[witch]},{look.root.path(part)}"
                    for witch, look, keys in (
                        ("WhiteWitch", WHITE, {"HairNode": "hair"}),
                        ("BlackWitch", BLACK, {"BlackWitchHair": "hair", "BlackWitchHairBack": "hair_back"}),
                    )
                    for key, part in (
                        {f"{witch}{part.title()}": part for part in ("upper", "lower", "ball")} | keys
                    ).items()
                }
            ),
            "Timelines": {
                "Default": "default",
                "WinTimeline": "win",
                "InAnimation": "in",
                "OutAnimation": "out",
                "ShowGoodBG": "good",
                "HideGoodBG": "good ends",
                "ShowBadBG": "bad",
                "HideBadBG": "bad ends",
                "ScatterReels": "scatter",
                "NormalReels": "normal",
                "BreakAnimation": "break",
                "BattleLongGood": "good",
                "BattleLongBad": "bad",
                "BattleLongEqual": "equal",
            }
            | {f"BattleReelShort_{reel}": f"reel {reel}" for reel in range(1, 5)},
            "RoundPreCompletionActions": ["RevealIcons", "WitchesBattle", "MagicMirror"],
            "FirstOfManyMatrixStatesActions": [
                "WinningLinesAnimation",
                "MessageRespinsStarts",
                "StartRespinMusic",
                "LockStickyIcons",
            ],
            "MatrixStateTransitionActions": ["MessageRespinsLeft", "NextMatrixState", "Respin", "LockStickyIcons"],
            "PostLastOfManyMatrixStatesActions": ["CollectCoins", "RespinSummary", "StopRespinMusic"],
            "RoundActionsDurations": {"MessageRespinsStarts": 2.2, "MessageRespinsLeft": 1.3, "RespinSummary": 2.8},
            "SlotMachine": {
                "IconNames": [f"Icon{i}" for i in range(9, 0, -1)] + ["WildCard", "Scatter", "TotalBetMultiplier"],
                "MirrorBreakingAnimationPushTime": 0.15,
                "WitchesShortBattleExplosionDelay": 0.4,
                "WitchesLongBattleExplosionDelay": 1.2,
                "FinishingRoundActionDelay": 1.3,
                "WitchWinAnimationLength": 1.6,
                "RespinSummaryLightningSoundDelay": 0.4,
                "WildRevealFramePathFormat": f"{ZONE}/reveal/wild_%02d.png",
                "ScatterRevealFramePathFormat": f"{ZONE}/reveal/scatter_%02d.png",
                "Respin": {name: NODES[name] for name in ("RespinCCB", "RespinCounterNode", "RespinLightningsCCB")}
                | {
                    "RespinWinAmountLabel": f"{NODES['RespinCCB']},{TOTAL.root.path('win')}",
                    "RespinWinCounterLabel": f"{NODES['RespinCounterNode']},{COUNTER.root.path('coins')}",
                    "RespinCounterLabel": f"{NODES['RespinCounterNode']},{COUNTER.root.path('respins')}",
                    "RespinCounterCCB": NODES["RespinCounterNode"],
                    "WinCounterMaxWidthPhone": 130,
                    "WinCounterMaxWidthTablet": 130,
                    "Timelines": {"WinCounterAnimationTimeLine": "win"},
                },
            },
            "Popup": {
                "Messages": {
                    "MessageRespinCCB": NODES["MessageRespinCCB"],
                    "MessageRespinsLeftCCB": NODES["MessageRespinsLeftCCB"],
                    "MessageRespinLabel": WELCOME.root.path("words"),
                    "MessageRespinsLeftLabel": LEFT.root.path("words"),
                    "PermissibleRespinsCount": 3,
                }
            },
            "Audio": {
                "mirror conceal sound": "DB_sparkle_animation.wav",
                "single mirror break sound": "cards_scratched.wav",
                "multi mirrors break sound": "cards_scratched.wav",
                "single mirror explosion": "SB_electric.wav",
                "multiple mirrors lightning hit": "SB_electric.wav",
                "multiple mirrors explosion": "firework_bang.wav",
                "idle mirror sound": "slots_suspense.wav",
                "good witch win sound": "Gift_Level_Up.wav",
                "bad witch win sound": "TournamentsWinPopup.wav",
                "lightning sound": "SB_electric.wav",
                "respin sum update sound": "coins.wav",
                "MysteryIconAppearedSoundName": "Gift_Free_Rounds.wav",
                "MysteryIconHighlightSoundName": "SB_bellring.wav",
                "sound for TotalBetMultiplier respin message": "Gift_Level_Up.wav",
                "TotalBetMultiplierAppearedSoundName": "slots_scatter.wav",
                "sound for start round": "button_click.wav",
            },
        }
    },
    weights={"WildCard": 2.5},
    texts={
        "verozadiduzu_message_TotalBetMultiplierRespin": "Coins stay, the others spin!",
        "verozadiduzu_message_SingleRespinLeft": "The last respin",
        "verozadiduzu_message_MultipleRespinsLeft": "%d respins left",
    },
    server={
        "Icon": {"Data": {}},
        "Symbols": {"TotalBetMultiplier": {"Weight": 6}},
        "InFreeRounds": {"Symbols": {"TotalBetMultiplier": {"Weight": 0}}},
        "Features": {
            "WhiteWitch": {
                "Kind": "ChangingCells",
                "In": "FreeRounds",
                "Chance": 0.25,
                "Count": [1, 2],
                "Reels": [2, 3, 4],
                "Rows": [1],
            },
            "BlackWitch": {
                "Kind": "ChangingCells",
                "In": "FreeRounds",
                "Chance": 0.25,
                "WholeReels": [1, 2],
                "Reels": [3, 4],
                "Into": "LeftNeighbour",
                "ShowsNew": True,
                "Marks": {"Data": {"Duplicated": "AdjacentLeftReel"}},
            },
            "StickyRespins": {
                "In": "PaidRounds",
                "Symbols": "TotalBetMultiplier",
                "Needed": 5,
                "Rounds": 3,
                "Renews": True,
                "NewOnes": 0.05,
                "Others": "Fake1",
                "Multipliers": {"1": 60, "2": 25, "5": 8, "10": 2},
            },
        },
    },
    rules=(
        ("WildCard", "Stands for every symbol but the cauldron. It may hide behind a question mark at first."),
        (
            "TotalBetMultiplier",
            "Five coins stay while all others spin again, as long as new ones come. Then lightning collects them.",
        ),
        (
            "Scatter",
            (
                "Three cauldrons bring eight free spins with all wins doubled. The witches change symbols behind their"
                " mirrors: one conjures wild cards, the other copies reels."
            ),
        ),
    ),
)
