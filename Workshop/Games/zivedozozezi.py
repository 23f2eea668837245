"""Valentine Ball: trophies open what the ball has to offer, kisses turn symbols wild, and equal ones join in free
spins."""
import math

from draw import at, rounded, shape, star, symbol, text
from game_files import Machine, Replaced
from layouts import (
    CREAM,
    GOLD,
    Node,
    appear,
    button,
    include,
    label,
    layout,
    menu,
    node,
    page,
    plate,
    sprite,
    tell_friends,
    timeline,
    title,
)
from motifs import circle, curve, ellipse, people, scenery, shine, travel, treasures
from sheets import CONTENT, alone, gradients
from slot_kit import FRAMES, Game, medal

ZONE, EDGE = "zivedozozezi", "#4a0418"
FILE = "ZivedozOzezi"

# ---- Symbols


def lips(colors=("#ff9ab0", "#f01c44", "#8c0424")):
    return alone(
        gradients(lip=colors)
        + symbol(
            shape(
                "M4,62 Q26,30 48,26 Q58,26 65,36 Q72,26 82,26 Q104,30 126,62 Q100,106 65,108 Q30,106 4,62 Z",
                "url(#lip)",
                EDGE,
                5,
            )
            + shape("M12,62 Q40,56 65,62 Q90,56 118,62 Q90,78 65,76 Q40,78 12,62 Z", "#6b0018", EDGE, 3)
            + '<path d="M26,62 Q46,59 65,64 Q84,59 104,62 Q84,70 65,70 Q46,70 26,62 Z" fill="#fff"/>'
            + shine(38, 42, 12, 5, -28)
            + curve("M44,92 Q65,100 86,92", "#fff", 5, 0.5)
        )
    )


def lips_sign():
    """What a kiss leaves."""
    return f'<g opacity="0.92">{lips(("#ff8ca4", "#f02c54", "#c00c34"))}</g>'


def kiss():
    """The symbol whose mirror turns round."""
    return gradients(glass=("#ffe8f4", "#f48cc0", "#a81c6c")) + symbol(
        shape(star(65, 64, 63, 50, 16), "url(#gold)", "#6b3300", 4)
        + circle(65, 60, 44, "url(#glass)", "#6b3300", 4)
        + at(65, 52, 0.6, lips())
        + text(65, 115, 38, "KISS", "url(#gold)", "#3a0a12", 10)
    )


COUPLES = (
    (people.lady, people.gentleman, "#ffb8d8"),
    (people.princess, people.prince, "#b8d8ff"),
    (people.bride, people.groom, "#ffe8a8"),
)


def mirror(one, other, color):
    """A couple in it."""
    return gradients(glass=("#ffffff", color, color)) + symbol(
        '<clipPath id="round"><ellipse cx="65" cy="65" rx="54" ry="57"/></clipPath>'
        + ellipse(65, 65, 61, 63, "url(#gold)", "#6b3300", 4)
        + ellipse(65, 65, 54, 57, "url(#glass)", "#6b3300", 3)
        + '<g clip-path="url(#round)">'
        + at(42, 84, 0.62, one())
        + f'<g transform="translate(130 0) scale(-1 1)">{at(42, 84, 0.62, other())}</g></g>'
        + at(65, 28, 0.3, treasures.heart())
    )


SPECIAL = {"BonusUpgrade": treasures.trophy, "RandomWildTrigger": kiss}


class Ball(Game):
    def symbols(self):
        return super().symbols() | SPECIAL | {"ScatterMixPay": lambda: medal(self, travel.balloons, "FRIENDS", "SPINS")}

    def moving(self):
        return super().moving() + ["ScatterMixPay"]


def locked(draw, frame):
    """It shakes its chain, in vain."""
    chain = "".join(
        ellipse(22 + i * 19, 38 + i * 11, 12, 7, "none", "#1c1c34", 9, turn=30)
        + ellipse(22 + i * 19, 38 + i * 11, 12, 7, "none", "#c4ccdc", 4.6, turn=30)
        for i in range(7)
    )
    return (
        '<filter id="grey"><feColorMatrix type="saturate" values="0.25"/></filter>'
        f'<g transform="rotate({(-5, 0, 5, 0)[frame]} 80 66)"><g filter="url(#grey)">{at(80, 66, 0.9, draw())}</g>'
        f"{chain}"
        + curve("M66,66 V52 Q66,40 80,40 Q94,40 94,52 V66", "#1c1c34", 13)
        + curve("M66,66 V52 Q66,40 80,40 Q94,40 94,52 V66", "#e4e8f4", 6)
        + rounded(56, 62, 48, 38, 7, "url(#gold)", "#5d2a04", 4)
        + circle(80, 78, 6, "#3c1c04")
        + rounded(77, 80, 6, 12, 2, "#3c1c04")
        + "</g>"
    )


# ---- Equal symbols that join, in a box of 200 × 200


def joined(draw, frame):
    swell = (1 - math.cos(math.tau * frame / 6)) / 2
    hearts = "".join(
        at(
            100 + (74 + 14 * swell) * math.cos(a),
            100 + (74 + 14 * swell) * math.sin(a),
            0.16 + 0.05 * (i % 2),
            treasures.heart(),
        )
        for i, a in ((i, math.tau * (i + swell / 2) / 9) for i in range(9))
    )
    return circle(100, 100, 96, "url(#glow)") + hearts + at(100, 100, 1.08 + 0.14 * swell, draw())


def velvet():
    hearts = "".join(
        at(x, y, 0.34, treasures.heart(("#ffa0bc", "#e8407c", "#a0104c")))
        for x, y in ((20 + i % 7 * 45, 20 + i // 7 * 46) for i in range(28))
    )
    return (
        gradients(cloth=("#ff7aa8", "#c01c5c", "#6b0838"))
        + f'<rect width="300" height="180" fill="url(#cloth)"/><g opacity="0.35">{hearts}</g>'
        + rounded(3, 3, 294, 174, 6, "none", "#ffd24a", 6)
    )


JOINED_FILM = (0, 1, 2, 3, 2, 1) * 3

# ---- The panels above the reels: five lamps each

LAMP = layout(
    "A lamp.",
    sprite(f"{ZONE}/lamp_off.png", (17, 17)),
    sprite(
        f"{ZONE}/lamp_on.png",
        (17, 17),
        opacity=0,
        during={
            "On": {"opacity": [(0, 255)]},
            "Off": {"opacity": [(0, 0)]},
            "Blink": {
                "opacity": [(0, 0), (0.15, 255), (0.3, 60), (0.45, 255), (0.6, 60), (0.75, 255)],
                "scale": [(0, 1), (0.75, 1), (0.95, 1.5, "backOut 2"), (1.2, 1)],
            },
        },
    ),
    size=(34, 34),
    timelines=[timeline("On", 0.1), timeline("Off", 0.1), timeline("Blink", 1.2)],
)


def prize_sign(picture, closed=110):
    """Pale until it is open."""
    return layout(
        "What a panel opens.",
        sprite(
            picture,
            (26, 26),
            scale=0.36,
            opacity=closed,
            during={
                "On": {"opacity": [(0, 255)]},
                "Blink": {
                    "opacity": [(0, closed), (0.4, 255)],
                    "scale": [(0, 0.36), (0.4, 0.7, "backOut 2"), (1.2, 0.4)],
                },
            },
        ),
        size=(52, 52),
        timelines=[timeline("On", 0.1), timeline("Blink", 1.2)],
    )


BURST = layout(
    "It flashes when it is full.",
    plate((290, 46), (145, 23)),
    sprite(
        "rays.png",
        (145, 23),
        opacity=0,
        during={
            "Burst": {
                "opacity": [(0, 0), (0.2, 230), (1.2, 0)],
                "scale": [(0, 0.3), (1.2, 0.9)],
                "rotation": [(0, 0), (1.2, 60)],
            }
        },
    ),
    size=(290, 46),
    timelines=[timeline("Burst", 1.2)],
)


def panel(kind, x):
    """Their nodes are asked for by these names."""
    return (
        include(f"{ZONE}_panel.ccbi", (x, 509), name=f"{kind}UnlockPanelCCB"),
        node(*(include(f"{ZONE}_lamp.ccbi", (x + 76 + 40 * i, 515)) for i in range(5)), name=f"{kind}UnlockLEDsNode"),
        include(f"{ZONE}_{kind}.ccbi", (x + 12, 506), name=f"{kind}UnlockSpriteCCB"),
    )


PANELS = node(*panel("FirstMoments", 150), *panel("FriendsBonus", 696), name="BonusUnlockPanelsNode", tag=40)


def announcement(motif_picture, words, below, name):
    """Of what is open now."""
    seen = {"opacity": [(0, 0), (0.3, 255), (3.9, 255), (4.3, 0)]}
    grown = {"scale": [(0, 0.3), (0.4, 1, "backOut 2")]} | seen
    return [
        sprite(
            "rays.png",
            (568, 330),
            scale=1.7,
            opacity=0,
            during={name: {"opacity": [(0, 0), (0.4, 200), (3.9, 200), (4.3, 0)], "rotation": [(0, 0), (4.4, 90)]}},
        ),
        sprite(f"{ZONE}/banner.png", (568, 300), opacity=0, during={name: seen}),
        sprite(
            motif_picture,
            (568, 410),
            scale=1.3,
            opacity=0,
            during={name: {"scale": [(0, 0.4), (0.5, 1.3, "backOut 3")]} | seen},
        ),
        title(words, (568, 306), size=48, opacity=0, during={name: grown}),
        label(below, 23, (568, 256), CREAM, opacity=0, during={name: seen}),
    ]


POPUP = layout(
    "What the trophies have opened.",
    *announcement(
        f"{ZONE}/{FILE}Bonus.png",
        "The gifts are unlocked!",
        "Three gifts lead to the bonus game from now on.",
        "First moments",
    ),
    *announcement(
        f"{ZONE}/{FILE}ScatterMixPay.png",
        "The friends are invited!",
        "Three bunches of balloons bring free spins with them.",
        "Friends",
    ),
    timelines=[timeline("First moments", 4.4), timeline("Friends", 4.4)],
)

DISPLAY = layout(
    "The kind of free spins, and how many are left.",
    plate((420, 32), (568, 108)),
    label("", 20, (500, 108), "#ffec96", tag=11),
    label("", 23, (640, 108), tag=12),
    label(None, 22, (730, 108), "#ff9ac0", tag=2),
    timelines=[timeline("Show", 0.4), timeline("Hide", 0.1)],
)


def popup_like(file, changes):
    """One of every game's popups, with other words and pictures."""
    with open(f"{CONTENT}/Layouts/Games/{file}.ccbi") as usual:
        words = usual.read()
    for old, new in changes.items():
        if old not in words:
            raise ValueError(f"{file} has no {old}")
        words = words.replace(old, new)
    return words


# ---- The bonus game: the gifts of six guests

GUESTS = (people.lady, people.gentleman, people.princess, people.prince, people.queen, people.king)
COLORS = "#ff8ab8", "#5c9cf4", "#ffd24a", "#5cc46c", "#c07af0", "#ff9a4a"
PAPERS = [(("#ffd8ec", color, "#5c2044"), ("#fffbc0", "#ffc81c", "#c07404")) for color in COLORS]


def numbers():
    return range(1, 7)


GIFT = {
    i: layout(
        "A guest's gift.",
        sprite(
            f"{ZONE}/guest{i}.png",
            (60, 60),
            scale=0,
            during={"Open Gift": {"scale": [(0, 0), (0.3, 0.4), (0.7, 0.95, "backOut 2")]}},
        ),
        sprite(
            f"{ZONE}/gift{i}.png",
            (60, 60),
            scale=0.85,
            during={
                "Open Gift": {
                    "scale": [(0, 0.85), (0.25, 1.1), (0.5, 0.2)],
                    "opacity": [(0, 255), (0.3, 255), (0.5, 0)],
                }
            },
        ),
        size=(120, 120),
        timelines=[timeline("Open Gift", 0.8)],
    )
    for i in numbers()
}
WAY = 6 * 126
GIFTS_LINE = layout(
    "The gifts run past.",
    node(
        node(
            *(include(f"{ZONE}_gift{i}.ccbi", (-315 + 126 * (i - 1), 0), anchor=(0.5, 0.5), tag=i) for i in numbers()),
            tag=77,
        ),
        node(*(sprite(f"{ZONE}/gift{i}.png", (-315 + 126 * (i - 1) + WAY, 0), scale=0.85) for i in numbers())),
        node(*(sprite(f"{ZONE}/gift{i}.png", (-315 + 126 * (i - 1) - WAY, 0), scale=0.85) for i in numbers())),
        tag=111,
        during={
            "Run": {"position": [(0, 0, 0), (1.5, -WAY, 0)]},
            "Stop": {"position": [(0, WAY, 0), (0.7, 0, 0, "backOut 1")]},
        },
    ),
    size=(0, 0),
    timelines=[timeline("Run", 1.5, next="Run"), timeline("Stop", 0.8)],
)
PRIZE = layout(
    "What a gift is worth.",
    node(
        label(
            "",
            27,
            (0, -62),
            GOLD,
            stroke=4,
            tag=11,
            during={"Show Gift Value": {"scale": [(0, 0), (0.6, 0), (1, 1.2, "backOut 2"), (1.5, 1)]}},
            scale=0,
        ),
        tag=110,
    ),
    size=(0, 0),
    timelines=[timeline("Show Gift Value", 1.6)],
)
SHOWN = {
    "Show HUD": appear(0.3),
    "Glow HUD": {"scale": [(0, 1), (0.15, 1.12), (0.4, 1)]},
}
HUD = {
    i: layout(
        "A guest, his prize and how often he was found.",
        node(
            node(
                sprite(f"{ZONE}/hud.png", (0, 0), tag=1),
                node(Node("ColorLayer", size=(14, 74), anchor=(0, 0), position=(42, -34), tag=1), tag=3),
                tag=1,
            ),
            node(sprite(f"{ZONE}/hud_rim.png", (0, 0), tag=1), tag=2),
            sprite(f"{ZONE}/guest{i}.png", (-8, 10), scale=0.62),
            label("", 21, (-8, -38), stroke=3, tag=3),
            tag=33,
            scale=0,
            during=SHOWN,
        ),
        size=(0, 0),
        timelines=[timeline("Show HUD", 0.4), timeline("Glow HUD", 0.4)],
    )
    for i in numbers()
}
FOUND = {
    "Show selected character": {"scale": [(0, 0), (0.2, 0), (0.5, 1, "backOut 2")]},
    "Show selected character (instantly)": {"scale": [(0, 1)]},
    "Show win animation": {"scale": [(0, 1), (0.25, 1.25), (0.5, 1), (0.75, 1.25), (1, 1)]},
}
GONE = {name: {"opacity": [(0, 255 if name == "Show selected character" else 0), (0.25, 0)]} for name in FOUND}
ITEM = layout(
    "A mask, behind which is a guest.",
    node(
        sprite(f"{ZONE}/mask_light.png", (55, 50), visible=False, tag=23),
        sprite(f"{ZONE}/mask.png", (55, 50), during=GONE),
        node(
            *(sprite(f"{ZONE}/guest{i}.png", (0, 0), scale=0.76, tag=i, visible=False) for i in numbers()),
            at=(55, 50),
            tag=30,
            scale=0,
            during=FOUND,
        ),
        tag=300,
    ),
    Node("Node", size=(110, 100), tag=500),
    size=(110, 100),
    timelines=[
        timeline("Show selected character", 0.6),
        timeline("Show selected character (instantly)", 0.3),
        timeline("Show win animation", 1),
    ],
)
STAGES = (
    "Show Welcome Popup",
    "Show Gifts Interaction Stage",
    "Show Characters Interaction Stage",
    "Show Characters Interaction Stage (without animation)",
    "Show Summary Popup",
)


def seen_in(*stages):
    return {stage: {"visible": [(0, stage in stages)]} for stage in STAGES}


STOP = node(
    menu(button(f"{ZONE}/stop", (568, 130), name="StopGiftsSelectionBtn")),
    name="StopGiftsSelectionBtnContainer",
    visible=False,
    during=seen_in(STAGES[1]),
)
SUMMARY = node(
    sprite("rays.png", (568, 340), scale=2, opacity=120),
    plate((660, 390), (568, 320)),
    title("BONUS WIN", (568, 455)),
    label(None, 76, (568, 355), CREAM, stroke=4, name="SummaryWinLabel"),
    *tell_friends((486, 264)),
    menu(
        button(
            "plate",
            (568, 190),
            "BACK TO THE REELS",
            size=(250, 56),
            states=(),
            font_size=20,
            scale=1.15,
            name="ExitBonusGameBtn",
        )
    ),
    name="SummaryPopupPage",
    visible=False,
    during=seen_in(STAGES[4]),
)
BONUS = layout(
    "The gifts, the guests and the popups of the bonus game.",
    page(
        sprite(f"{ZONE}_scene.png", (568, 320), scale=1.25),
        Node("ColorLayer", size=(1136, 640), color="#3c0428", opacity=90),
    ),
    node(
        *(Node("ColorLayer", size=(1, 1), color=color, opacity=0, tag=i) for i, color in enumerate(COLORS, 1)), tag=13
    ),
    node(
        sprite(f"{ZONE}/shelf.png", (568, 300)),
        include(f"{ZONE}_gifts_line.ccbi", (568, 300), tag=31),
        Node("Node", size=(760, 170), anchor=(0.5, 0.5), position=(568, 300), tag=32),
        tag=300,
        visible=False,
        during=seen_in(STAGES[1]),
    ),
    STOP,
    node(
        include(f"{ZONE}_first_moments.ccbi", (568, 508), name="FirstMomentsIconCCB"),
        visible=False,
        during=seen_in(*STAGES[2:]),
    ),
    node(
        *(include(f"{ZONE}_item.ccbi", (193 + 128 * (i % 6), 178 + 105 * (i // 6))) for i in range(18)),
        name="SelectionItemsContainer",
        visible=False,
        during=seen_in(*STAGES[2:]),
    ),
    node(
        *(include(f"{ZONE}_hud{i}.ccbi", (248 + 128 * (i - 1), 88), tag=i) for i in numbers()),
        name="CharacterHUDsContainer",
        visible=False,
        during=seen_in(*STAGES[2:]),
    ),
    node(*(include(f"{ZONE}_prize.ccbi", (568, 300), tag=i) for i in numbers()), name="GiftsLabelsContainer"),
    node(
        plate((700, 380), (568, 320)),
        title("Gifts of the guests", (568, 440), size=56),
        label(f"{ZONE}_bonus_rules", 25, (568, 335), width=600),
        menu(
            button("plate", (568, 205), "START", size=(250, 56), states=(), scale=1.15, name="BigCloseWelcomePopupBtn"),
            button(f"{ZONE}/close", (896, 488), states=(), name="SmallCloseWelcomePopupBtn"),
        ),
        visible=False,
        during=seen_in(STAGES[0]),
    ),
    SUMMARY,
    timelines=[timeline(stage, 0.5) for stage in STAGES],
)
FIRST_MOMENTS = layout(
    "Above the masks.",
    title(
        "Find one guest three times!",
        (0, 0),
        size=38,
        during={"Default Timeline": appear(0.5)},
    ),
    size=(0, 0),
    timelines=[timeline("Default Timeline", 0.6)],
)


def guest(i):
    return GUESTS[i - 1]()


def mask_light():
    return (
        circle(60, 54, 56, "url(#glow)")
        + f'<g transform="translate(5 4)">{rounded(2, 2, 106, 96, 14, "none", "#ffe88a", 6)}</g>'
    )


def wrapped():
    """The mask that hides a guest, 110 × 100."""
    return (
        gradients(velvet=("#f07ab0", "#a81c6c", "#4c0834"))
        + symbol(rounded(4, 4, 102, 90, 13, "url(#velvet)", "#ffd24a", 4))
        + at(55, 50, 0.62, treasures.mask())
    )


def hud(rim):
    return (
        rounded(4, 4, 112, 106, 12, "none", "#ffffff", 6)
        if rim
        else rounded(4, 4, 112, 106, 12, "#ffffff", "none", 0, opacity=0.45)
        + rounded(100, 20, 18, 78, 4, "#2c0418", "#2c0418", 2)
    )


def stop_button(pressed):
    return (
        gradients(push=("#ff9a8a", "#e8202c", "#7c0414") if not pressed else ("#c83a3a", "#8c0c18", "#5c0410"))
        + symbol(rounded(6, 6, 248, 74, 30, "url(#push)", "#ffe27a", 5))
        + text(130, 60, 44, "STOP", "#fff", EDGE, 8)
    )


def close():
    return symbol(circle(26, 26, 22, "url(#red)", "#ffe27a", 4)) + curve("M18,18 L34,34 M34,18 L18,34", "#fff", 6)


def banner():
    return gradients(ribbon=("#ff7aa8", "#c8145c", "#6b0834")) + symbol(
        shape("M4,36 H70 V136 H4 L30,86 Z M716,36 H650 V136 H716 L690,86 Z", "#7c0c3c", "#ffd24a", 3)
        + rounded(40, 14, 640, 116, 14, "url(#ribbon)", "#ffd24a", 5)
    )


def shelf():
    return rounded(6, 6, 788, 196, 22, "rgba(60,4,40,0.62)", "#ffd24a", 6) + rounded(
        20, 168, 760, 16, 6, "url(#gold)", "#5d2a04", 3
    )


def lamp(lit):
    return (
        (circle(17, 17, 17, "url(#glow)") if lit else "")
        + circle(17, 17, 10.5, "url(#redBall)" if lit else "url(#bulbOff)", "#ffd24a" if lit else "#5d2a04", 2.6)
        + (shine(13.5, 13, 4, 2.4) if lit else "")
    )


# ---- The game


def ballroom(game):
    roses = "".join(
        at(x, y, s, treasures.heart())
        for x, y, s in (
            (60, 300, 0.4),
            (196, 250, 0.28),
            (118, 190, 0.3),
            (1076, 300, 0.4),
            (940, 250, 0.28),
            (1018, 190, 0.3),
        )
    )
    return scenery.ballroom() + roses


MACHINE = Machine(
    box=(208, 126, 720, 348),
    bars_behind=True,
    draws_lines=True,
    display=include(f"{ZONE}_display.ccbi"),
    front=[
        sprite(f"{ZONE}/title.png", (568, 533), scale=0.5),
        PANELS,
        include(f"{ZONE}_popup.ccbi", tag=41, visible=False),
    ],
)
GAME = Ball(
    FILE,
    "Valentine Ball",
    ("#ffc2dc", "#d8286c", "#4c0830"),
    [people.lady, people.gentleman, treasures.champagne, treasures.perfume, treasures.ring],
    wild=treasures.heart,
    scatter=treasures.rings,
    bonus=treasures.gift,
    icon=people.lady,
    scene=ballroom,
    weights={"WildCard": 1.2, "Scatter": 2, "ScatterMixPay": 1.8, "RandomWildTrigger": 0.2},
    machine=MACHINE,
)
NAMES = GAME.symbols()
PICTURES = {
    "kiss_lips": (130, 130, lips),
    "kiss_sign": (130, 130, lips_sign),
    "lamp_on": (34, 34, lambda: lamp(True)),
    "lamp_off": (34, 34, lambda: lamp(False)),
    "banner": (720, 146, banner),
    "shelf": (800, 208, shelf),
    "close": (52, 52, close),
    "stop": (260, 90, lambda: stop_button(False)),
    "stop_pressed": (260, 90, lambda: stop_button(True)),
    "mask": (110, 100, wrapped),
    "mask_light": (120, 108, mask_light),
    "hud": (122, 114, lambda: hud(False)),
    "hud_rim": (120, 114, lambda: hud(True)),
    "joined/background": (300, 180, velvet),
}
PICTURES |= {f"bestKiss{i:04}": (130, 130, lambda couple=couple: mirror(*couple)) for i, couple in enumerate(COUPLES)}
PICTURES |= {f"guest{i}": (130, 130, lambda i=i: guest(i)) for i in numbers()} | {
    f"gift{i}": (130, 130, lambda i=i: treasures.gift(*PAPERS[i - 1])) for i in numbers()
}
PICTURES |= {
    f"joined/{name}_{i}": (200, 200, lambda name=name, i=i: joined(NAMES[name], i))
    for name in ("Icon6", "Icon7", "Icon8", "Icon9")
    for i in range(4)
}
PICTURES |= {
    f"joined/{FILE}{name}/{frame:02}": f"{ZONE}/joined/{name}_{i}.png"
    for name in ("Icon6", "Icon7", "Icon8", "Icon9")
    for frame, i in enumerate(JOINED_FILM, 1)
}
PICTURES |= {
    f"locked/{name}_{i + 1}": (
        (160, 133, lambda name=name, i=i: locked(NAMES[name], i)) if i < 3 else f"{ZONE}/locked/{name}_2.png"
    )
    for name in ("Bonus", "ScatterMixPay")
    for i in range(4)
}
PICTURES |= {
    f"locked/{name}/{i:02}": f"{ZONE}/locked/{name}_{(i - 1) % 4 + 1 if (i - 1) % 4 < 3 else 2}.png"
    for name in ("Bonus", "ScatterMixPay")
    for i in range(1, 17)
}
GAME.pictures = {f"{ZONE}/{name}.png": picture for name, picture in PICTURES.items()}
GAME.files = (
    {
        "lamp.ccbi": LAMP,
        "panel.ccbi": BURST,
        f"{ZONE}_FirstMoments.ccbi": prize_sign(f"{ZONE}/{FILE}Bonus.png"),
        f"{ZONE}_FriendsBonus.ccbi": prize_sign(f"{ZONE}/{FILE}ScatterMixPay.png"),
        "popup.ccbi": POPUP,
        "display.ccbi": DISPLAY,
        "friends_welcome.ccbi": popup_like(
            "free_rounds",
            {
                "Free spins!": "Spins with friends!",
                "frame common_popup/free_spins.png": f"frame {ZONE}/{FILE}ScatterMixPay.png",
            },
        ),
        "friends_summary.ccbi": popup_like(
            "free_rounds_summary",
            {"Congratulations!": "Thanks to your friends!", "frame crown.png": f"frame {ZONE}/{FILE}ScatterMixPay.png"},
        ),
        "bonus.ccbi": BONUS,
        "gifts_line.ccbi": GIFTS_LINE,
        "prize.ccbi": PRIZE,
        "item.ccbi": ITEM,
        "first_moments.ccbi": FIRST_MOMENTS,
    }
    | {f"gift{i}.ccbi": GIFT[i] for i in numbers()}
    | {f"hud{i}.ccbi": HUD[i] for i in numbers()}
)
GAME.texts = {
    f"{ZONE}_free_spins": "FREE SPINS",
    f"{ZONE}_friends_spins": "WITH FRIENDS",
    f"{ZONE}_bonus_rules": (
        "Stop the gifts: each guest has brought a prize. Then look behind the masks until you have found one guest"
        " three times. His prize is yours!"
    ),
}
GAME.animations = {
    "Scatter": {"FramePathFormat": f"{ZONE}/moving/Scatter_%02d.png", "FramesCount": FRAMES, "IsIgnored": True},
    "ScatterMixPay": {
        "FramePathFormat": f"{ZONE}/moving/ScatterMixPay_%02d.png",
        "FramesCount": FRAMES,
        "IsIgnored": True,
    },
}
PANEL_NODES = [
    f"{kind}Unlock{part}" for kind in ("FirstMoments", "FriendsBonus") for part in ("PanelCCB", "LEDsNode", "SpriteCCB")
]
GAME.settings = {
    "Game": {
        "RoundPreCompletionActions": ["BonusUpgrade", "BestKissBonus", "JoinedSymbols", "Disappointments"],
        "InfoLayer": {"TagPaths": {"ScatterModeNameLabel": "11", "ScatterCountLabel": "12"}},
        "LocalizationKeys": Replaced(
            {
                "MainGame": {
                    "FriendsBonusLocalizationKey": f"{ZONE}_friends_spins",
                    "FreeSpinsLocalizationKey": f"{ZONE}_free_spins",
                }
            }
        ),
        "BackgroundMusicStates": {
            state: {"TransitionsEvents": {"FriendsBonusState": "FreeRounds"}} for state in ("Rounds", "MegaWin")
        },
        "SlotMachine": {
            "IconNames": [
                f"{FILE}{name}"
                for name in [f"Icon{i}" for i in range(1, 10)]
                + ["WildCard", "Scatter", "Bonus", "ScatterMixPay", "BonusUpgrade", "RandomWildTrigger"]
            ],
            "RandomWildTrigerLotteryName": f"{FILE}RandomWildTrigger",
            "IterationsToShowIconsWhileAnimatingAllLines": [0],
            "ShouldUseFramesForAllLines": True,
            "GoingCrazyActivatingPayRules": ["Bonus", "Scatter", "ScatterMixPay"],
        },
        "BonusUnlockPanels": Replaced(
            {
                "TagPaths": {"BonusUnlockPanelsNode": "40", "UnlockBonusPopupCCB": "41"}
                | {name: PANELS.path(name) for name in PANEL_NODES},
                "ActivateLEDTimelineName": "Blink",
                "SwitchOnLEDTimelineName": "On",
                "SwitchOffLEDTimelineName": "Off",
                "ExplodePanelTimelineName": "Burst",
                "HidingDelay": -1.0,
                "UnlockFriendsBonusPopupTimelineName": "Friends",
                "UnlockFirstMomentsBonusPopupTimelineName": "First moments",
            }
        ),
        "BonusUpgradeFeature": Replaced(
            {
                "UnlockBonusPopupTotalDuration": 6.0,
                "Audio": {
                    "Sound_FlyingTrophy": "SB_flying_multiplier_moves.wav",
                    "Sound_BlinkingLED": "SB_bellring.wav",
                    "Sound_UnlockFirstMoments": "Gift_Level_Up.wav",
                    "Sound_UnlockFriendsBonus": "Gift_Level_Up.wav",
                },
            }
        ),
        "Disappointments": Replaced(
            {
                name: {
                    "FramePath": f"{ZONE}/locked/{name}/%02d.png",
                    "FrameRate": 10,
                    "FrameCount": 16,
                    "SoundPath": "slots_reel_stop.wav",
                    "Duration": 1.7,
                }
                for name in ("Bonus", "ScatterMixPay")
            }
        ),
        "BestKissBonusFeature": Replaced(
            {
                "PayRule": "RandomWildTrigger",
                "SpriteName": f"{ZONE}/kiss_lips.png",
                "StickyName": f"{ZONE}/kiss_sign.png",
                "MirrorName": f"{ZONE}/bestKiss%04d.png",
                "MirrorsCount": len(COUPLES),
                "InitialSize": (86, 86),
                "FinalSizeMaxDelta": (10, 10),
                "FlyingSpeed": 520,
                "WinningTime": 0.4,
                "FlyingDelayTime": 1.6,
                "Audio": {
                    "Sound_KissLanded_Format": f"{ZONE}_kiss_%d.wav",
                    "Sound_KissLanded_Count": 2,
                    "Sound_KissRotation": "SB_slot_bounce.wav",
                    "Sound_BestKiss_Win": "DB_sparkle_animation.wav",
                },
            }
        ),
        "StackedIconsFeature": Replaced(
            {
                "JoinedIconsAllowedSquares": "5x3&4x3&3x3&5x2&4x2&3x2&2x3&2x2",
                "JoinedIconAppearingDuration": 0.4,
                "JoinedIconsFramePathFormat": f"{ZONE}/joined/{{iconName}}/%02d.png",
                "JoinedIconsFrameCount": len(JOINED_FILM),
                "JoinedIconsFrameRate": 9,
                "JoinedIconsBackgroundPath": f"{ZONE}/joined/background.png",
                "JoinedIconsBackgroundSize": (5, 3),
                "Sound_JoinedIconsSmall": "MoneyFlare.wav",
                "Sound_JoinedIconsLarge": "Gift_Level_Up.wav",
            }
        ),
        "Popup": {
            "FriendsBonusWelcome": {"InterfaceFileName": f"{ZONE}_friends_welcome.ccbi"},
            "FriendsBonusSummary": {"InterfaceFileName": f"{ZONE}_friends_summary.ccbi"},
            "PublishCoupons": {"FriendsBonusShareCouponName": "FriendsSpinsPublish"},
        },
        "Audio": {
            "sound for best kiss round": "Gift_Free_Rounds.wav",
            "sound for friends round": "slots_win.wav",
            "sound for 4 icons maximum": "slots_win.wav",
            "sound for 5 icons maximum": "Gift_Level_Up.wav",
            "sound for line with high icons": f"{ZONE}_high.wav",
            "sound for line with low icons": f"{ZONE}_low.wav",
            "sound for scatter title": "Gift_Free_Rounds.wav",
            "sound for friends bonus title": "Gift_Free_Rounds.wav",
        },
    },
    "Bonus": {
        "TagPath": {
            name: BONUS.root.path(name)
            for name in (
                "SmallCloseWelcomePopupBtn",
                "BigCloseWelcomePopupBtn",
                "StopGiftsSelectionBtnContainer",
                "GiftsLabelsContainer",
                "FirstMomentsIconCCB",
                "SelectionItemsContainer",
                "CharacterHUDsContainer",
                "SummaryPopupPage",
            )
        }
        | {
            "StopGiftsSelectionBtn": STOP.path("StopGiftsSelectionBtn"),
            "ExitBonusGameBtn": SUMMARY.path("ExitBonusGameBtn"),
            "SummaryWinLabel": SUMMARY.path("SummaryWinLabel"),
        },
        "Animation": {
            "ShowGiftsValuesDelay": 1.0,
            "ProceedToNextRoundDelay": 0.7,
            "ShowSummaryPageDelay": 1.6,
            "SummaryWinLabelAnimationDuration": 1.5,
        },
        "Audio": {
            "BackgroundMusic": "Music/bonus_game.ogg",
            "WelcomePopupOpenSound": "Gift_Free_Rounds.wav",
            "WelcomePopupCloseSound": "button_click.wav",
            "SummaryPopupSound": "Gift_Level_Up.wav",
            "GiftsMovementSound": "slots_reels.wav",
            "GiftsStopSound": "slots_reel_stop.wav",
            "GiftOpeningSound": "DB_sparkle_animation.wav",
            "GiftsLabelsMovementSound": "SB_flying_multiplier_moves.wav",
            "ItemSelectionSound": "slots_scatter.wav",
            "ItemHighlightingSound": "button_click.wav",
            "ItemMatchSound": "Gift_Level_Up.wav",
        },
    },
}
GAME.sounds = {f"{ZONE}_kiss_{i}.wav": "slots_scatter.wav" for i in range(2)} | {
    f"{ZONE}_{kind}.wav": "slots_win.wav" for kind in ("high", "low")
}
GAME.server = {
    "Symbols": {
        "Bonus": {"Item": {"UnLockItems": 5}},
        "ScatterMixPay": {"Weight": 3, "Needed": 3, "Item": {"UnLockItems": 10}},
        "BonusUpgrade": {"Weight": 1},
        "RandomWildTrigger": {"Weight": 0.6, "IsWild": True, "Needed": 1},
    },
    "Features": {
        "Unlocks": {"Symbol": "BonusUpgrade", "Most": 10},
        "Bonus": {"Needs": 5},
        "FriendsRounds": {
            "Kind": "FreeRounds",
            "Symbol": "ScatterMixPay",
            "Scatters": 3,
            "Rounds": 10,
            "Flag": "ScatterMixPay",
            "Needs": 10,
        },
        "JoinedSymbols": {
            "Kind": "Blocks",
            "In": "FreeRounds",
            "Chance": 0.04,
            "Width": 3,
            "Height": 2,
            "Symbols": ["Icon6", "Icon7", "Icon8", "Icon9"],
        },
        "BestKiss": {"Kind": "ChangingCells", "Trigger": "RandomWildTrigger", "Count": [1, 2]},
    },
}
GAME.bonus_steps = [
    {
        "Decision": "Groups",
        "Options": [
            {"Name": f"{FILE}Bonus{i}", "RewardType": "Multiplier", "RewardValue": value}
            for i, value in zip(numbers(), (60, 80, 100, 150, 250, 500))
        ],
    }
]
GAME.rules = (
    ("WildCard", "Stands for every symbol but the signs. So does a kiss, which turns further symbols wild."),
    (
        "BonusUpgrade",
        (
            "Each trophy lights a lamp. Five open the bonus game: three gifts lead to it. Ten invite the friends: three"
            " bunches of balloons bring ten free spins."
        ),
    ),
    ("Scatter", "Three rings bring eight free spins, and all wins are doubled. Equal symbols join there."),
)
