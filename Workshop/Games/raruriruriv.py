"""Disco Night."""
import math

from bonus_stages import POPUP_SOUNDS
from classic_kit import ClassicGame, film, spread, there_and_back
from control_bars import AUTOPLAY, AUTOPLAY_PANEL, bar_with, opening_bar
from draw import at, rounded, shape, star, symbol
from game_files import ByDevice, Machine, option
from hints_kit import multiplying
from layouts import (
    CREAM,
    GOLD,
    MIDDLE,
    Node,
    appear,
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
    tell_friends,
    timeline,
    title,
    veil,
    welcome,
)
from motifs import circle, curve, ellipse, people, scenery, treasures
from sheets import alone, gradients
from slot_kit import blurred
from sticky_reels import glow

ZONE, PREFIX, FOLDER = "raruriruriv", "RarurIruriv", "raruriruriv_game"
INK = "#1c0430"
COLORS = "#ff9ae8", "#8c1cc8", "#24044c"


# ---- The stars of the dance floor


def reynold(**more):
    return people.person(
        **dict(
            lady=False,
            skin="dark",
            hair="curly",
            color="black",
            eyes="#5c3414",
            wears="suit",
            cloth=("#ffe27a", "#f0901c", "#84300a"),
            edge="#2c0c04",
            mouth="grin",
            brows="raised",
            glasses="#ffd84a",
            turn=0.5,
            tilt=-5,
        )
        | more
    )


def pam(**more):
    return people.person(
        **dict(
            skin="brown",
            hair="curly",
            color="black",
            eyes="#8c5c1c",
            wears="gown",
            cloth=("#a8fff0", "#1cc8b8", "#04605c"),
            edge="#043c3c",
            earrings="gold",
            lids="proud",
            lips=("#ff7ac8", "#d8288c", "#740848"),
            turn=-0.5,
            tilt=5,
        )
        | more
    )


def farrah(**more):
    return people.person(
        **dict(
            hair="wavy",
            color="golden",
            eyes="#2c9ce0",
            wears="gown",
            cloth=("#ffb0c8", "#f0305c", "#840828"),
            edge="#4c0418",
            necklace="pearls",
            mouth="laugh",
            turn=0.5,
            tilt=4,
        )
        | more
    )


def king_of_disco(**more):
    return people.person(
        **dict(
            lady=False,
            hair="quiff",
            color="black",
            eyes="#2c6cc0",
            wears="suit",
            cloth=("#ffffff", "#f0f0ff", "#b0b0d8"),
            edge="#3c3c6c",
            mouth="smirk",
            brows=("kind", "raised"),
            turn=-0.6,
            tilt=-4,
        )
        | more
    )


def mirror_ball():
    tiles = "".join(
        f'<path d="M{65 + 50 * math.cos(b) * math.sin(a):.1f},{68 - 50 * math.sin(b):.1f}'
        f" L{65 + 50 * math.cos(b) * math.sin(a + 0.36):.1f},{68 - 50 * math.sin(b):.1f}"
        f" L{65 + 50 * math.cos(b - 0.36) * math.sin(a + 0.36):.1f},{68 - 50 * math.sin(b - 0.36):.1f}"
        f' L{65 + 50 * math.cos(b - 0.36) * math.sin(a):.1f},{68 - 50 * math.sin(b - 0.36):.1f} Z"'
        f" fill=\"{('#ffffff', '#a8e8ff', '#ff9ae8', '#c8a8ff', '#ffe27a')[(i * 3 + j * 7 + i * j) % 5]}\""
        ' stroke="#3c3c7c" stroke-width="1.6"/>'
        for i, a in enumerate(-1.44 + 0.36 * n for n in range(8))
        for j, b in enumerate(1.44 - 0.36 * n for n in range(8))
    )
    return symbol(
        curve("M65,0 V18", "#3c3c5c", 5)
        + circle(65, 68, 52, "#5c6cb0", INK, 5)
        + tiles
        + circle(65, 68, 51, "none", INK, 4)
        + treasures.sparkle((42, 46, 17), (92, 84, 12), (84, 36, 9))
    )


def skate():
    """With four wheels."""
    return gradients(boot=("#ffffff", "#f0e4ff", "#b8a0d8"), stripe=("#ff8ac8", "#e02c8c")) + symbol(
        "".join(circle(x, 106, 13, "url(#redBall)", INK, 4) + circle(x, 106, 4, "#fff") for x in (34, 60, 84, 110))
        + rounded(18, 86, 106, 11, 4, "#8c90b0", INK, 4)
        + shape("M22,10 H66 L70,48 Q96,54 116,64 Q126,72 122,88 H20 Q16,50 22,10 Z", "url(#boot)", INK, 5)
        + shape("M20,26 H68 L69,40 H19 Z", "url(#stripe)", INK, 3)
        + curve("M72,52 L64,66 M84,55 L76,69 M96,59 L88,73", "#e02c8c", 5)
        + f'<path d="{star(40, 68, 13, 6)}" fill="url(#gold)" stroke="#6b3300" stroke-width="2.4"/>'
    )


def platform_shoe():
    return gradients(glitter=("#ffb0f0", "#f02cb0", "#740464")) + symbol(
        shape("M12,30 Q30,18 44,34 Q70,62 112,66 Q124,72 120,88 H10 Q6,54 12,30 Z", "url(#glitter)", INK, 5)
        + shape("M8,88 H122 L118,116 H60 L52,98 L46,120 H10 Z", "url(#blue)", INK, 5)
        + "".join(f'<path d="{star(x, y, 9, 4)}" fill="#fff"/>' for x, y in ((30, 54), (54, 70), (84, 78), (26, 78)))
        + curve("M16,102 H44 M66,104 H114", "#ffb0a0", 4)
    )


# ---- The hall


def tiles(y, colors=("#ff4cb0", "#3cc8ff", "#ffd23a", "#8c4cf0", "#4ce08c")):
    """A floor that is lit from below."""
    rows, body = (0, 0.1, 0.24, 0.43, 0.68, 1), ""
    for row, (far, near) in enumerate(zip(rows, rows[1:])):
        for column in range(-8, 8):

            def corner(part, x):
                return f"{568 + x * (60 + 130 * part):.0f},{y + part * (640 - y):.0f}"

            body += (
                f'<path d="M{corner(far, column)} L{corner(far, column + 1)} L{corner(near, column + 1)}'
                f' L{corner(near, column)} Z" fill="{colors[(row * 2 + column * 3) % 5]}" stroke="{INK}"'
                ' stroke-width="4"/>'
            )
    return body + (
        f'<linearGradient id="dim" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="{INK}"'
        f' stop-opacity="0.65"/><stop offset="1" stop-color="{INK}" stop-opacity="0.05"/></linearGradient>'
        f'<rect y="{y}" width="1136" height="{640 - y}" fill="url(#dim)"/>'
    )


def hall(game=None):
    beams = "".join(
        scenery.spotlight(x, 40, to, color, 150)
        for x, to, color in (
            (60, (300, 620), "#ff7ad8"),
            (200, (40, 620), "#7ad8ff"),
            (936, (1100, 620), "#ffe27a"),
            (1076, (830, 620), "#a87aff"),
            (420, (560, 620), "#7affc8"),
            (716, (600, 620), "#ff7a9c"),
        )
    )
    wall = "".join(
        f'<path d="{star(40 + i * 97 % 1080, 90 + i * 61 % 330, 5 + i % 4 * 2, 1.6, 4)}" fill="#fff"'
        f' opacity="{0.3 + i % 3 * 0.2:.1f}"/>'
        for i in range(46)
    )
    return (
        '<linearGradient id="wall" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#1c0440"/><stop offset="1"'
        ' stop-color="#8c1c9c"/></linearGradient><rect width="1136" height="640" fill="url(#wall)"/>'
        + wall
        + alone(tiles(430))
        + alone(beams)
        + "".join(at(x, y, size, mirror_ball()) for x, y, size in ((78, 150, 0.95), (1058, 150, 0.95)))
    )


def floor():
    """Of the bonus game."""
    return (
        '<radialGradient id="wall" cx="0.5" cy="0.3" r="0.8"><stop offset="0" stop-color="#e03ca8"/><stop offset="0.5"'
        ' stop-color="#5c1490"/><stop offset="1" stop-color="#12022c"/></radialGradient><rect width="1136" height="640"'
        ' fill="url(#wall)"/>'
        + alone(tiles(250))
        + at(568, 110, 1.1, mirror_ball())
        + alone(
            "".join(
                scenery.spotlight(x, 0, to, color, 160)
                for x, to, color in ((150, (330, 620), "#7ad8ff"), (986, (800, 620), "#ffe27a"))
            )
        )
    )


def crazy_light(step):
    return glow((220, 548), (160, 400), ("#ff3cc8", "#3cc8ff", "#ffd23a")[step], step)


CRAZY, TO_SCATTER, TO_DEFAULT = "start going crazy", "Default to Scatter Timeline", "Scatter to Default Timeline"
SUSPENSE = layout(
    "A reel that may bring more.",
    *(
        sprite(
            f"{ZONE}/crazy_{i}.png",
            at=(110, 274),
            opacity=255 * (i == 0),
            during={CRAZY: {"opacity": [(t * 0.25, 255 * (t % 3 == i)) for t in range(4)]}},
        )
        for i in range(3)
    ),
    size=(220, 548),
    timelines=[timeline(CRAZY, 0.75, next=CRAZY)],
)
LIGHTS = [
    (60, 560, 16, "#ff4cb0"),
    (210, 610, -14, "#3cc8ff"),
    (420, 640, 9, "#ffd23a"),
    (716, 640, -9, "#4ce08c"),
    (926, 610, 14, "#ff7a3c"),
    (1076, 560, -16, "#a87aff"),
]
DANCE_LIGHT = layout(
    "The lights dance in free spins.",
    veil(
        "#ff1ca0",
        opacity=0,
        during={TO_SCATTER: fade(0, 70, 0.8), TO_DEFAULT: fade(70, 0, 0.8)},
    ),
    *(
        sprite(
            f"{ZONE}/beam.png",
            at=(x, y),
            anchor=(0.5, 1),
            color=color,
            scale=(1.5, 2.6),
            rotation=turn,
            opacity=0,
            blend=("sourceAlpha", "one"),
            during={
                TO_SCATTER: {"opacity": [(0, 0), (0.8, 170)], "rotation": [(0, turn), (0.8, -turn, "sineInOut")]},
                TO_DEFAULT: {"opacity": [(0, 170), (0.8, 0)], "rotation": [(0, -turn)]},
            },
        )
        for x, y, turn, color in LIGHTS
    ),
    timelines=[timeline(TO_SCATTER, 0.8), timeline(TO_DEFAULT, 0.8)],
)


def beam():
    return (
        '<linearGradient id="ray" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#fff" stop-opacity="0.9"/>'
        '<stop offset="1" stop-color="#fff" stop-opacity="0"/></linearGradient><path d="M34,0 H46 L80,200 H0 Z"'
        ' fill="url(#ray)"/>'
    )


# ---- Over the reels of tablets: the game's name takes turns with hints

PHONE, TABLET = (168, 130, 800, 400), (92, 140, 840, 420)
HINTS, SUSPENSES, WIN_FIELD, MORE_SPINS, BACKGROUND = 2200, 2300, 2400, 2500, 20
NAME = "Default Timeline"


def turns():
    def part(nodes, coming, leaving):
        at_rest = 1 if coming == NAME else 0
        moves = {coming: appear(), leaving: {"scale": [(0, 1), (0.3, 0, "sineIn")]}}
        return node(*nodes, scale=at_rest, during=moves)

    def hint(picture, words):
        return (
            plate((560, 62), (0, 0)),
            sprite(f"{ZONE}/{PREFIX}{picture}.png", (-230, 0), scale=0.5),
            label(words, 27, (30, 0), CREAM),
        )

    shows_spins, hides_spins, shows_bonus, hides_bonus = (
        "show FreeSpins hint",
        "hide FreeSpins hint",
        "show Bonus hint",
        "hide Bonus hint",
    )
    name = node(
        sprite(f"{ZONE}/title.png", scale=0.8),
        during={
            timeline_: {"scale": frames}
            for timeline_, frames in (
                (shows_spins, [(0, 1), (0.3, 0, "sineIn")]),
                (shows_bonus, [(0, 1), (0.3, 0, "sineIn")]),
                (hides_spins, [(0, 0), (0.3, 0), (0.7, 1, "backOut 2")]),
                (hides_bonus, [(0, 0), (0.3, 0), (0.7, 1, "backOut 2")]),
            )
        },
    )
    return layout(
        "The game's name takes turns with hints.",
        name,
        part(hint("Scatter", "Three skates: free spins!"), shows_spins, hides_spins),
        part(hint("Bonus", "Three mirror balls: dance!"), shows_bonus, hides_bonus),
        size=(0, 0),
        timelines=[timeline(name_, 0.7) for name_ in (NAME, shows_spins, hides_spins, shows_bonus, hides_bonus)],
    )


RETRIGGER = layout(
    "More free spins.",
    node(
        plate((640, 120), (0, 0)),
        label("0", 52, (0, 0), GOLD, stroke=4, width=600, tag=1350),
        scale=0,
        tag=5,
        during={"Retrigger Timeline": {"scale": [(0, 0), (0.3, 1, "backOut 2"), (1.2, 1), (1.5, 0, "sineIn")]}},
    ),
    size=(0, 0),
    timelines=[timeline("Retrigger Timeline", 1.5)],
)


def front(device):
    left, bottom, width, height = PHONE if device == "phone" else TABLET
    middle = left + width / 2, bottom + height / 2
    found = [
        node(*(include(f"{ZONE}_suspense.ccbi", anchor=(0.5, 0.5)) for _ in range(5)), tag=SUSPENSES),
        include(f"{ZONE}_retrigger.ccbi", middle, tag=MORE_SPINS),
    ]
    return found if device == "phone" else [*found, include(f"{ZONE}_hints.ccbi", (512, 624), tag=HINTS)]


WINS = "animate win field"
WIN = layout(
    "Lights run over the win field.",
    *(
        sprite(
            "glow.png",
            (-84 + i * 24, 0),
            scale=0,
            during={WINS: {"scale": [(0, 0), (i * 0.12 + 0.02, 0), (i * 0.12 + 0.2, 0.5), (i * 0.12 + 0.5, 0)]}},
        )
        for i in range(8)
    ),
    size=(0, 0),
    timelines=[timeline(WINS, 1.4)],
)


def control_bar(device):
    return (
        bar_with(include(f"{ZONE}_win.ccbi", (632, 42), tag=WIN_FIELD))
        if device == "phone"
        else include(f"{ZONE}_control_bar.ccbi")
    )


OPENING = node(include(f"{ZONE}_autoplay.ccbi", AUTOPLAY, tag=1), tag=36)
# ---- The bonus game: whoever is asked to dance brings something

DANCERS = {
    "reynold": (reynold, ("#ffe27a", "#f0901c", "#84300a")),
    "farrah": (farrah, ("#ffb0c8", "#f0305c", "#840828")),
    "king": (king_of_disco, ("#ffffff", "#f0f0ff", "#b0b0d8")),
    "pam": (pam, ("#a8fff0", "#1cc8b8", "#04605c")),
}


def dancer(name, pose):
    """150 × 230; he points up, then down."""
    face, cloth = DANCERS[name]

    def arm(path):
        return curve(path, INK, 23) + curve(path, cloth[1], 14)

    def hand(x, y):
        return circle(x, y, 9, "#ffd9bd" if name in ("king", "farrah") else "#8a5434", INK, 4)

    arms, hands = (
        (arm("M54,112 L28,136 L46,158") + arm("M96,112 L122,84 L138,50"), hand(46, 160) + hand(139, 44)),
        (arm("M54,112 L26,92 L30,60") + arm("M96,112 L118,140 L134,166"), hand(30, 54) + hand(136, 170)),
    )[pose]
    legs = ("M54,160 L34,222 H70 L76,180 L96,222 H132 L98,160 Z", "M52,160 L18,222 H54 L74,180 L82,222 H118 L96,160 Z")[
        pose
    ]
    head = at(75, 56, 0.76, face(wears=None, tilt=8 if pose else -8))
    return (
        gradients(cloth=cloth)
        + symbol(
            shape(legs, "url(#cloth)", INK, 5)
            + arms
            + hands
            + shape("M50,100 Q75,90 100,100 Q104,130 97,168 H53 Q46,130 50,100 Z", "url(#cloth)", INK, 5)
            + shape("M64,98 L75,128 L86,98 Z", "#ffd9bd" if name in ("king", "farrah") else "#8a5434", INK, 3)
            + rounded(53, 156, 44, 9, 3, "url(#gold)", INK, 3)
        )
        + head
    )


def halo(name, pose):
    """The dancer's outline in light; the game colours it."""
    return (
        '<filter id="halo" x="-20%" y="-20%" width="140%" height="140%"><feMorphology operator="dilate" radius="6"/>'
        '<feGaussianBlur stdDeviation="3"/><feColorMatrix values="0 0 0 0 1  0 0 0 0 1  0 0 0 0 1  0 0 0 1.6 0"/>'
        f'</filter><g filter="url(#halo)">{alone(dancer(name, pose))}</g>'
    )


def dancer_layout(name):
    """He sways, and jumps before a light when he is asked. The timers are pictures that keep their colours."""

    def pose(number):
        moves = {"default": [(0, number == 0), (0.5, number == 1)], "selected": [(0, number == 0), (0.25, number == 1)]}
        shown = {timeline_: {"visible": frames} for timeline_, frames in moves.items()}
        light = {
            "default": shown["default"] | {"opacity": [(0, 0)]},
            "selected": shown["selected"] | {"opacity": [(0, 255)]},
        }
        return [
            sprite(f"{ZONE}/{name}_{number}_light.png", visible=number == 0, opacity=0, during=light),
            Node(
                "ProgressTimer",
                frame=f"{ZONE}/{name}_{number}.png",
                type="bar",
                percentage=100,
                visible=number == 0,
                during=shown,
            ),
        ]

    return layout(
        "Dances.",
        node(
            *pose(0),
            *pose(1),
            during={
                "default": {"rotation": [(0, -3), (0.5, 3, "sineInOut"), (1, -3, "sineInOut")]},
                "selected": {
                    "position": [
                        (0, 0, 0),
                        (0.12, 0, 16, "sineOut"),
                        (0.25, 0, 0, "sineIn"),
                        (0.37, 0, 16, "sineOut"),
                        (0.5, 0, 0, "sineIn"),
                    ]
                },
            },
        ),
        node(size=(110, 190), at=(-55, -100), tag=7),
        size=(0, 0),
        timelines=[timeline("default", 1, next="default"), timeline("selected", 0.5, next="selected")],
    )


PLACES = [(262 + 204 * i, 408) for i in range(4)] + [(216 + 176 * i, 216) for i in range(5)]


def amount():
    grows = "run label scale animation"
    return layout(
        "A number that swells when it changes.",
        label("0", 34, (2, -2), INK, tag=1, during={grows: pulse(0.5, by=1.5)}),
        node(label("0", 34, (0, 0), CREAM, stroke=3, tag=1, during={grows: pulse(0.5, by=1.5)}), tag=2),
        size=(0, 0),
        timelines=[timeline(grows, 0.5)],
    )


def counter(x, width, words, name):
    return [
        plate((width, 50), (x, 40)),
        label(words, 18, (x - width / 2 + 48, 40), "#dcc8ff"),
        include(f"{ZONE}_bonus_amount.ccbi", (x + 34, 40), name=name),
    ]


GAMEPLAY = page(
    node(
        *(include(f"{ZONE}_bonus_{list(DANCERS)[i % 4]}.ccbi", place) for i, place in enumerate(PLACES)), name="dancers"
    ),
    *counter(308, 250, "COINS", "cash"),
    include(f"{ZONE}_win.ccbi", (342, 40), name="field"),
    *counter(546, 190, "TIMES", "multiplier"),
    *counter(744, 190, "SPINS", "spins"),
    plate((150, 50), (924, 40)),
    label("PICKS", 18, (890, 40), "#dcc8ff"),
    label("0", 34, (956, 40), CREAM, stroke=3, name="picks"),
    node(
        *(
            node(label(None, 30, (0, 0), CREAM, stroke=4, width=220, tag=1), size=(0, 0), cascadeOpacity=True)
            for _ in PLACES
        ),
        name="rewards",
    ),
)


def with_child_22(shown):
    """What plays by itself lies there."""
    return page(*shown.children, node(include(f"{ZONE}_bonus_glitter.ccbi"), tag=22))


GLITTER = layout(
    "Glitter over the popups.",
    *(
        sprite(
            "glow.png",
            (300 + i * 89 % 540, 160 + i * 67 % 330),
            scale=0,
            during={
                NAME: {
                    "scale": [(0, 0), (i % 5 * 0.3 + 0.02, 0), (i % 5 * 0.3 + 0.3, 0.3), (i % 5 * 0.3 + 0.6, 0), (2, 0)]
                }
            },
        )
        for i in range(12)
    ),
    timelines=[timeline(NAME, 2, autoplay=True, next=NAME)],
)
START = welcome()
SUMMARY = page(
    sprite("rays.png", (568, 340), scale=2, opacity=120),
    plate((660, 390), MIDDLE),
    title("BONUS WIN", (568, 455)),
    label(None, 76, (568, 372), CREAM, stroke=4, name="win"),
    label(None, 26, (568, 318), GOLD, name="spins"),
    label(None, 22, (568, 318), name="calculation"),
    label(None, 18, (568, 286), "#dcc8ff", width=600, name="description"),
    *tell_friends((486, 250)),
    menu(plate_button("BACK TO THE REELS", (568, 184), name="back")),
)
BACKGROUND_PAGE = page(
    sprite(f"{ZONE}_floor.png", MIDDLE, scale=1.25), include(f"{ZONE}_bonus_floor.ccbi", name="floor")
)
FLOOR = layout(
    "The floor glimmers.",
    *(
        sprite(
            "glow.png",
            (100 + i * 137 % 960, 40 + i * 71 % 260),
            scale=(1.3, 0.5),
            opacity=0,
            during={NAME: {"opacity": [(0, 0), (i % 4 * 0.4 + 0.4, 200, "sineInOut"), (2, 0, "sineInOut")]}},
        )
        for i in range(14)
    ),
    timelines=[timeline(NAME, 2, next=NAME)],
)
BONUS = layout(
    (
        "The dance floor. Its pages are the scene, the welcome, the dancers, the summary, and"
        " one that this game does without."
    ),
    BACKGROUND_PAGE,
    with_child_22(START),
    GAMEPLAY,
    with_child_22(SUMMARY),
    page(),
)


PRIZES = [
    ("Multiplier", 10),
    ("Multiplier", 15),
    ("Multiplier", 20),
    ("Multiplier", 30),
    ("Multiplier", 50),
    ("BonusMultiplier", 1),
    ("BonusMultiplier", 2),
    ("Scatter", 3),
    ("Scatter", 5),
]
STEPS = [
    {"Decision": "Pick", "Options": [option(1 + i, "Selection", picks) for i, picks in enumerate((3, 4, 5))]},
    {
        "Decision": "Shells",
        "MultipliesFreeRounds": True,
        "Options": [option(11 + i, *prize) for i, prize in enumerate(PRIZES)],
    },
    {"Decision": "Path", "Options": [option(31, "Multiplier", 0)]},
]  # shows what was left

PEOPLE = {
    "Icon6": ("Reynold", "Reynold "),
    "Icon7": ("Pam", "Pam "),
    "Icon8": ("Farrah", "Farrah"),
    "Icon9": ("Deravudu", "Deravudu"),
}
MULTIPLIERS = 2, 3, 4, 10


def wild_pictures():
    """One for each multiplier: as it stands, passes by and wins."""
    found = {}
    for times in MULTIPLIERS:
        draw = multiplying(platform_shoe, times, INK)
        found |= {
            f"{ZONE}/{PREFIX}WildCard_x{times}.png": (148, 126, lambda draw=draw: at(74, 63, 0.92, draw())),
            f"{ZONE}/blurred/{PREFIX}WildCard_x{times}.png": (
                74,
                63,
                lambda draw=draw: blurred(lambda: at(74, 63, 0.92, draw())),
            ),
        }
        found |= there_and_back(
            f"{FOLDER}/icon_Wild_x{times}/%03d.png",
            1,
            21,
            [
                (
                    148,
                    126,
                    lambda draw=draw, i=i: ellipse(74, 63, 74, 63, "url(#glow)") + at(74, 63, 0.9 + 0.03 * i, draw()),
                )
                for i in range(4)
            ],
        )
    return found


def winning_frame(step):
    """Around a cell of 160 × 133, 167 × 142."""
    return "".join(
        rounded(8 + i * 4, 8 + i * 4, 151 - i * 8, 126 - i * 8, 14 - i * 3, "none", color, 4.4)
        for i, color in enumerate((("#ff3cc8", "#ffd23a", "#3cc8ff") * 2)[step : step + 3])
    )


SOUNDS = {
    "game_Intro": "Gift_Level_Up",
    "bonus_voice_woman_LetsBoogie": "QZ_congrats",
    "bonus_win_Cash": "coins",
    "bonus_voice_man_FeelDaFunk": "MoneyFlare",
    "bonus_voice_woman_FarOut": "Gift_Free_Rounds",
}
LINE_SOUNDS = dict.fromkeys(("WildCard", *(f"Icon{i}" for i in range(1, 6))), "slots_win") | {
    "Reynold ": "MoneyFlare",
    "Pam ": "coins",
    "Farrah": "QZ_congrats",
    "Deravudu": "SB_collect",
}
GAMEPLAY_PATHS = {
    "cashWinLabelCCB": "cash",
    "multiplierLabelCCB": "multiplier",
    "freeSpinsLabelCCB": "spins",
    "picksLabel": "picks",
    "pickRewardLabelsNode": "rewards",
    "cashWinFieldAnimationCCB": "field",
    "dancersCCBNode": "dancers",
}
SUMMARY_PATHS = {
    "exitButton": "back",
    "congratsWinLabel": "win",
    "congratsWinCalcValueLabel": "calculation",
    "congratsWinCalcDescrLabel": "description",
    "congratsWinFreeSpinsWithMultLabel": "spins",
}

GAME = ClassicGame(
    PREFIX,
    "Disco Night",
    COLORS,
    [king_of_disco, farrah, pam, reynold],
    zone=ZONE,
    icon_size=(148, 126),
    cell=(148, 126),
    letters=5,
    folder=FOLDER,
    lines="Line_%04d.png",
    films={name: (f"icon_{person}/%03d.png", 1, 50) for name, (person, _) in PEOPLE.items()}
    | {"Bonus": ("icon_Bonus/%03d.png", 1, 20), "Scatter": ("icon_FreeSpins/%03d.png", 1, 21)},
    landed={"Bonus": "higlitedIcons/Bonus_higlited.png", "Scatter": "higlitedIcons/Scatter_higlited.png"},
    wild=platform_shoe,
    scatter=skate,
    bonus=mirror_ball,
    scene=hall,
    icon=king_of_disco,
    backgrounds={"floor": floor},
    machine=Machine(
        box=PHONE,
        tablet=TABLET,
        icon_size=(148, 126),
        draws_lines=True,
        behind=[include(f"{ZONE}_lights.ccbi", tag=BACKGROUND)],
        front=front,
        bar=control_bar,
    ),
    animations={
        f"{PREFIX}WildCard_x{times}": {"FramePathFormat": f"{FOLDER}/icon_Wild_x{times}/%03d.png", "FramesCount": 21}
        for times in MULTIPLIERS
    },
    pictures=wild_pictures()
    | {f"{ZONE}/crazy_{i}.png": (220, 548, lambda i=i: crazy_light(i)) for i in range(3)}
    | spread(
        f"{FOLDER}/frame/%03d.png",
        0,
        [i % 3 for i in range(19)],
        [(167, 142, lambda i=i: winning_frame(i)) for i in range(3)],
    )
    | {f"{ZONE}/beam.png": (80, 200, beam)}
    | {
        f"{ZONE}/{name}_{pose}{ending}.png": (150, 230, lambda name=name, pose=pose, draw=draw: draw(name, pose))
        for name in DANCERS
        for pose in (0, 1)
        for ending, draw in (("", dancer), ("_light", halo))
    },
    settings={
        "Game": {
            "BackgroundCCB": str(BACKGROUND),
            "MegaWinTagOffset": 5554,
            "Timelines": {"ShowScatterBackgroundTimeline": TO_SCATTER, "HideScatterBackgroundTimeline": TO_DEFAULT},
            "SlotMachine": {
                "AnimatedIconSize": (148, 126),
                "HighIconPayRules": [rule for _, rule in PEOPLE.values()],
                "LineDrawerBlinkStayDuration": 1.6,
                "WinFieldUpdateCCBTagPath": str(WIN_FIELD),
                "WinFieldUpdateCCBTimeline": WINS,
                "Rescatter": {
                    "MessageFormatLocalizationKey": f"{FOLDER}_scatter_retriggerFormat",
                    "CCBTagPath": str(MORE_SPINS),
                    "MessageLabelTagPath": "5,1350",
                    "TimelineName": "Retrigger Timeline",
                    "DelayTillHandled": "1.5",
                },
            },
            "Audio": {"sound for icon win": f"{ZONE}_win_%s.wav", "sound for play button": "button_click.wav"},
        },
        "Bonus": {
            "GameplayPage": {f"{key}TagPath": GAMEPLAY.path(name) for key, name in GAMEPLAY_PATHS.items()},
            "CongratulationPage": {f"{key}TagPath": SUMMARY.path(name) for key, name in SUMMARY_PATHS.items()},
            "WelcomePage": {"startButtonTagPath": START.path("start")},
            "BackgroundPage": {"froorCCBTagPath": BACKGROUND_PAGE.path("floor")},
            "GameplayConstants": {
                "proceedToNextRoundDelay": 1.3,
                "showCongratulationsPageDelay": 2.5,
                "congratsWinLabelIncreaseDuration": 2.0,
            },
            "Audio": POPUP_SOUNDS,
        },
    },
    weights={"WildCard": 0.57},
    server={
        "Symbols": {name: {"PayRule": rule} for name, (_, rule) in PEOPLE.items()} | {"WildCard": {"Weight": 1.5}},
        "Features": {"MultiplierWilds": {"Multipliers": [2, 2, 2, 3, 3, 4, 10], "Symbol": "Icon5"}},
    },
    bonus_steps=STEPS,
    files={
        "lights.ccbi": DANCE_LIGHT,
        "suspense.ccbi": SUSPENSE,
        "hints.ccbi": turns(),
        "retrigger.ccbi": RETRIGGER,
        "win.ccbi": WIN,
        "autoplay.ccbi": AUTOPLAY_PANEL,
        "control_bar.ccbi": opening_bar(OPENING, include(f"{ZONE}_win.ccbi", (632, 42), tag=WIN_FIELD)),
        "bonus.ccbi": BONUS,
        "bonus_amount.ccbi": amount(),
        "bonus_glitter.ccbi": GLITTER,
        "bonus_floor.ccbi": FLOOR,
    }
    | {f"bonus_{name}.ccbi": dancer_layout(name) for name in DANCERS},
    sounds={f"{ZONE}_sfx_{name}.wav": f"{file}.wav" for name, file in SOUNDS.items()}
    | {f"{ZONE}_win_{rule}.wav": f"{file}.wav" for rule, file in LINE_SOUNDS.items()},
    texts={
        "pick_bonus_title": "Let's boogie!",
        "pick_bonus_rules": "Ask the dancers: some bring coins, some multiply them, and some have free spins for you.",
        f"{FOLDER}_scatter_retriggerFormat": "%d more free spins!",
        f"{ZONE}_bonus_congrats_freeSpins_with_mult": "and %d free spins, all wins times %d",
        f"{ZONE}_bonus_congrats_formula_descr_Regular": "Bet x coins",
        f"{ZONE}_bonus_congrats_formula_descr_BonusMult": " x bonus multiplier",
        f"{ZONE}_bonus_congrats_formula_descr_BonusGameMult": " x dancers' multiplier",
        f"{ZONE}_bonus_congrats_formula_descr_TotalWin": " = your win",
    },
    symbol_size=(148, 126),
    order=[*(f"Icon{i}" for i in range(1, 10)), "WildCard", "Scatter", "Bonus"],
    plays={"Bonus": {"speed": 12}, "Scatter": {"speed": 13}},
    look={
        "Margins": {"Below": ByDevice(34, 30), "Above": ByDevice(28, 100)},
        "Bonus": {"Seconds": 3.2},
        "Scatter": {"Seconds": 3.2},
        "Anticipation": {"StoppingGap": 2},
        "WinPopupsEndSounds": True,
        "Lines": {"Seconds": 1.6},
        "Foreground": {"Film": film(f"{FOLDER}/frame/%03d.png", repeats=False), "Size": (148 * 1.13, 126 * 1.13)},
        "WinValue": {
            "FontName": "Action Is.ttf",
            "FontSize": 36,
            "Color": "FFFF00",
            "StrokeColor": "5B0000",
            "StrokeSize": 1.5,
            "IsInLastCell": True,
            "Pulses": False,
        },
    },
    rules=(
        (
            "WildCard",
            (
                "The shoe stands for every symbol but the skate and the mirror ball, and multiplies the win by 2, 3, 4"
                " or 10."
            ),
        ),
        ("Scatter", "Three skates anywhere bring eight free spins, and all wins are doubled."),
        ("Bonus", "Three mirror balls anywhere open the dance floor."),
    ),
)
