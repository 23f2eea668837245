"""Professor's Lab: flashes turn symbols into wild cards. In the bonus game the professor mixes potions."""
import math

from classic_kit import ClassicGame, film, heard, repeated
from draw import at, rounded, shape, star, text
from game_files import Machine, make_lines, option
from layouts import (
    CREAM,
    GOLD,
    MIDDLE,
    TITLE,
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
from motifs import around, circle, curve, ellipse, scaled, scenery, spooky, sunbeams, treasures
from sheets import gradients
from slot_kit import called

ZONE = "vuvividovovuv"
COLORS = "#b8ffe0", "#1c9c84", "#0c2040"
INK = "#101426"
CELL = 169, 151


# ---- The laboratory


def wall():
    stones = "".join(
        rounded(x - 40 * (row % 2), 44 * row, 76, 40, 6, ("#34486c", "#2c3e60", "#3c5278")[(x // 80 + row) % 3])
        for row in range(11)
        for x in range(0, 1216, 80)
    )
    return (
        '<rect width="1136" height="640" fill="#1c2844"/>'
        + stones
        + '<rect width="1136" height="640" fill="url(#glow)" opacity="0.1"/>'
    )


def floor():
    return (
        gradients(floor=("#5c6c8c", "#28344c"))
        + '<rect y="470" width="1136" height="170" fill="url(#floor)"/>'
        + curve("M0,470 H1136", INK, 7)
        + curve(
            "M0,540 H1136 M568,470 V640 M380,470 L300,640 M756,470 L836,640 M190,470 L20,640 M946,470 L1116,640",
            INK,
            4,
            0.45,
        )
    )


def shelf(x, y, width, *things):
    step = width / len(things)
    return "".join(at(x + step * (i + 0.5), y - 33, 0.52, draw()) for i, draw in enumerate(things)) + rounded(
        x, y, width, 14, 3, "#8c5a2c", INK, 4
    )


def laboratory(game=None):
    night = scenery.sky("storm", None)
    window = (
        '<clipPath id="pane"><path d="M408,430 V190 Q408,50 568,50 Q728,50 728,190 V430 Z"/></clipPath>'
        f'<g clip-path="url(#pane)">{night}{spooky.flash((640, 40), (500, 330), 10, 26, 4, 6)}'
        f'{spooky.flash((585, 160), (690, 300), 7, 18, 8, 4)}{scenery.hills(390, ("#28344c", "#0c1424"))}</g>'
    )
    frame = curve(
        "M408,430 V190 Q408,50 568,50 Q728,50 728,190 V430 Z M568,50 V430 M408,210 H728 M408,320 H728", INK, 17
    ) + curve(
        "M408,430 V190 Q408,50 568,50 Q728,50 728,190 V430 Z M568,50 V430 M408,210 H728 M408,320 H728", "#8c98b8", 8
    )
    table = (
        rounded(424, 408, 288, 26, 8, "#a8b8d0", INK, 5)
        + rounded(454, 432, 20, 96, 3, "#6c7c98", INK, 4)
        + rounded(662, 432, 20, 96, 3, "#6c7c98", INK, 4)
        + at(568, 362, 0.95, spooky.monster())
        + rounded(430, 396, 276, 16, 6, "#d8e4f4", INK, 4)
    )
    potions = treasures.potion, treasures.green_potion, treasures.blue_potion
    return (
        wall()
        + window
        + frame
        + floor()
        + shelf(16, 190, 170, *potions[:2])
        + shelf(16, 310, 170, spooky.skeleton, potions[2])
        + shelf(950, 190, 170, *potions[1:])
        + shelf(950, 310, 170, potions[0], treasures.spell_book)
        + table
        + at(60, 560, 0.9, treasures.cauldron())
        + at(1076, 560, 0.9, spooky.plasma_ball(3))
    )


def kitchen(game=None):
    """Where the potions stand: three shelves above a fire."""
    boards = "".join(
        rounded(320, y, 496, 14, 4, "#a86a34", INK, 5) + curve(f"M330,{y + 4} H806", "#ffcc8c", 3, 0.5)
        for y in (185, 275, 365)
    )
    case = rounded(306, 82, 524, 308, 12, "#5c3820", INK, 7) + rounded(320, 96, 496, 280, 6, "#281810", INK, 4)
    fire = "".join(
        f'<path d="M{568 + x - 24},604 Q{568 + x - 30},560 {568 + x},{530 + abs(x) * 0.3:.0f}'
        f' Q{568 + x + 30},560 {568 + x + 24},604 Z" fill="{color}"/>'
        for x, color in ((-60, "#ff7a1c"), (60, "#ff7a1c"), (-28, "#ffb02c"), (30, "#ffb02c"), (0, "#ffe27a"))
    )
    kettle = (
        gradients(iron=("#7c88a8", "#343c58", "#10142a"))
        + shape("M446,472 Q424,592 508,594 H628 Q712,592 690,472 Z", "url(#iron)", INK, 7)
        + ellipse(568, 472, 132, 24, "#10142a", INK, 7)
        + ellipse(568, 474, 116, 17, "#4ce06a")
        + circle(520, 474, 7, "#b8ffb0")
        + circle(600, 470, 9, "#b8ffb0")
        + circle(640, 477, 5, "#b8ffb0")
        + curve("M462,500 Q456,550 482,574", "#fff", 8, 0.35)
    )
    return wall() + floor() + scenery.at_layout(case + boards + fire + kettle)


# ---- Over the reels


def bolt(step):
    """From its source to 384 of 464 points; there it sprays."""
    spray = "".join(
        spooky.flash((384, 142), (x, y), 4, 9, step * 9 + i, 2.4)
        for i, (x, y) in enumerate(around(384, 142, 62, 6, math.tau * step * 0.4 / 6))
    )
    return (
        spooky.flash((0, 66), (384, 142), 13, 24, step + 20, 6)
        + spooky.flash((130, 92), (250, 190), 6, 14, step + 40, 2.6)
        + spray
    )


def substitution(step):
    """Flashes cross over the cell, until there is light; then the light goes."""
    light = max(0, 1 - abs(step - 7) / 4)
    cross = (
        "".join(
            spooky.flash(a, b, 6, 15, step * 5 + i, 4 * (1 - light * 0.4))
            for i, (a, b) in enumerate((((8, 8), (161, 143)), ((161, 8), (8, 143)), ((84, 4), (84, 147))))
        )
        if step < 9
        else ""
    )
    return cross + f'<g opacity="{light:.2f}">' + rounded(3, 3, 163, 145, 16, "#e4f8ff") + "</g>"


def frame(step):
    """A cell in current; 230 × 210."""
    corners = (32, 30), (198, 30), (198, 180), (32, 180)
    sides = "".join(
        spooky.flash(corners[i], corners[(i + 1) % 4], 8, 9, step * 4 + i, 3.4, "#3cf0b0") for i in range(4)
    )
    return sides + "".join(circle(x, y, 7, "#fff", "#3cf0b0", 4) for x, y in corners)


def tube():
    """Glass at both sides of a reel that may bring more; 296 × 548."""
    pipes = "".join(
        rounded(x - 13, 24, 26, 494, 12, "#2cf09c", INK, 4).replace(
            'fill="#2cf09c"', 'fill="#2cf09c" fill-opacity="0.35"'
        )
        + curve(f"M{x - 6},40 V498", "#fff", 4, 0.6)
        + "".join(rounded(x - 17, y, 34, 22, 6, "url(#gold)", "#5c2c08", 4) for y in (10, 514))
        for x in (50, 246)
    )
    return (
        rounded(62, 44, 172, 460, 10, "none", "#5cffc0", 9, opacity=0.45)
        + rounded(62, 44, 172, 460, 10, "none", "#e4fff4", 3)
        + pipes
    )


def bubbles():
    return "".join(
        circle(x, y, r, "#b8ffe0", "#fff", 2, 0.9) for x, y, r in ((10, 10, 6), (25, 24, 9), (9, 40, 5), (22, 54, 7))
    )


def indicator(step):
    lit = ("#ff4a3c", "#ffd84a", "#4cff8c")[step % 3]
    return circle(20, 20, 18, lit, opacity=0.35) + circle(20, 20, 12, lit, INK, 3) + ellipse(16, 15, 4, 3, "#fff")


def frames(form, count, size, steps, draw, first=1):
    return repeated(f"{ZONE}/{form}", first, count, [(*size, lambda step=step: draw(step)) for step in range(steps)])


# ---- The popups of large wins

POPUP = f"{ZONE}_megawin", f"{ZONE}_bigwin"


def bat(wings):
    """130 × 90."""
    y = -16 if wings else 20
    return (
        gradients(bat=("#8c5cc8", "#341c5c"))
        + shape(
            (
                f"M65,52 Q48,{30 + y / 2} 4,{34 + y} Q18,{46 + y / 2} 14,{60 + y / 2} Q32,{52 + y / 2} 44,66 Q56,60"
                " 65,76 Q74,60 86,66"
                f" Q98,{52 + y / 2} 116,{60 + y / 2} Q112,{46 + y / 2} 126,{34 + y} Q82,{30 + y / 2} 65,52 Z"
            ),
            "url(#bat)",
            INK,
            4,
        )
        + shape("M50,44 L52,24 L62,36 H68 L78,24 L80,44 Q80,62 65,62 Q50,62 50,44 Z", "url(#bat)", INK, 4)
        + circle(58, 46, 4, "#ffe27a")
        + circle(72, 46, 4, "#ffe27a")
    )


def popup_coin(step):
    width = (28, 18, 8)[step]
    return ellipse(32, 32, width, 28, "url(#gold)", "#7a4303", 4) + (
        ellipse(32, 32, width * 0.68, 19, "url(#darkGold)", "#fff0a8", 2) if step < 2 else ""
    )


def close(color):
    return circle(40, 40, 35, color, "#ffd84a", 5) + curve("M27,27 L53,53 M53,27 L27,53", "#fff", 9)


def celebrating(draw, step):
    """Jumps for joy; 360 × 360."""
    lift = 16 * abs(math.sin(math.pi * step / 4))
    return (
        circle(180, 185, 172, "url(#glow)")
        + f'<g transform="rotate({5 * math.sin(math.tau * step / 8):.1f} 180 300)">'
        + at(180, 190 - lift, 2.3, draw())
        + "</g>"
    )


def banner(words, colors):
    """900 × 190."""
    return (
        gradients(cloth=colors)
        + shape("M20,60 L130,40 V150 L20,170 L56,116 Z M880,60 L770,40 V150 L880,170 L844,116 Z", "url(#cloth)", INK, 7)
        + shape("M90,24 Q450,-8 810,24 V146 Q450,114 90,146 Z", "url(#cloth)", INK, 8)
        + curve("M104,38 Q450,8 796,38 M104,132 Q450,100 796,132", "#ffe27a", 5)
        + text(450, 112, 92, words, "url(#gold)", INK, 14)
    )


def rays():
    return circle(300, 300, 296, "url(#glow)") + sunbeams(300, 300, 296, 20, wide=0.15, color="#8cffd8", opacity=0.55)


def popup_films():
    films = {}
    for name, (draw, who, frames) in zip(POPUP, ((spooky.professor, "professor", 86), (spooky.nurse, "nurse", 39))):
        films |= (
            repeated(
                f"{name}_{who}_%04d.png",
                1,
                frames,
                [(360, 360, lambda step=step, draw=draw: celebrating(draw, step)) for step in range(8)],
            )
            if frames < 50
            else {
                f"{name}_{who}_{frame:04}.png": (
                    (360, 360, lambda step=frame - 1, draw=draw: celebrating(draw, step))
                    if frame <= 8
                    else f"{name}_{who}_{(frame - 1) % 8 + 1:04}.png"
                )
                for frame in range(1, frames + 1)
            }
        )
        films |= {f"{name}_coin_{i + 1}.png": (64, 64, lambda i=i: popup_coin(i)) for i in range(3)} | {
            f"{name}_bat_{i + 1}.png": (130, 90, lambda i=i: bat(i)) for i in range(2)
        }
        films |= {
            f"{name}_close_inactive.png": (80, 80, lambda: close("#c8203c")),
            f"VuvividovOvuv_{name.split('_')[1]}_close_active.png": (80, 80, lambda: close("#ff6a5c")),
        }
    return films | {
        f"{POPUP[0]}_foreground.png": (900, 190, lambda: banner("MEGA WIN", ("#c88cff", "#6c1cc8", "#2c0464"))),
        f"{POPUP[1]}_foreground.png": (900, 190, lambda: banner("BIG WIN", ("#8cffd8", "#14947c", "#043c40"))),
        f"{POPUP[1]}_background.png": (600, 600, rays),
    }


# ---- Beside the reels

BOXES = {"phone": (145, 110, 845, 453), "tablet": (259, 165, 845, 453)}
TABLET_SIZE = 1363, 768
SOURCES = {"phone": ((92, 536), (1040, 536)), "tablet": ((206, 610), (1154, 610))}  # of the flashes


def sign(device):
    left, bottom, width, height = BOXES[device]
    return left + width / 2, bottom + height + 15


def coils(device):
    return [sprite(f"{ZONE}/coil.png", (x, y + 40), anchor=(0.5, 1)) for x, y in SOURCES[device]]


SPARK = layout(
    "Flashes around a coil's ball.",
    sprite(
        f"{ZONE}/spark.png",
        (0, 0),
        during={
            "Turn": {
                "rotation": [(0, 0), (1.5, 180)],
                "opacity": [(0, 255), (0.3, 120), (0.5, 255), (1, 160), (1.5, 255)],
            }
        },
    ),
    size=(0, 0),
    timelines=[timeline("Turn", 1.5, autoplay=True, next="Turn")],
)


def front(device):
    sparks = [include(f"{ZONE}_spark.ccbi", place) for place in SOURCES[device]]
    return [
        node(
            plate((430, 46), (0, 0)),
            label("Professor's Lab", 31, (0, 1), GOLD, font=TITLE, stroke=3),
            at=sign(device),
            tag=12,
        ),
        node(*sparks, tag=55, visible=False),
    ]


def rounds(device):
    """The display of free spins takes the place of the name."""
    x, y = sign(device)
    return page(
        plate((430, 46), (x, y)),
        label(None, 24, (x - 30, y), CREAM, tag=1),
        label(None, 24, (x + 168, y), "#8cffd8", tag=2),
        size=(1136, 640) if device == "phone" else TABLET_SIZE,
    )


class Laboratory(Machine):
    """The reels with all that belongs to them can go."""

    def layout(self, zone, game, device, size):
        found = super().layout(zone, game, device, size)
        found.root.children[3].children[0].tag = 101
        return found


# ---- The bonus game: bottles on three shelves above a kettle

LIQUIDS = {
    "Purple": ("#ffb8f4", "#d83ae8", "#6a0c9c"),
    "Green": ("#f0ffa8", "#6ad42c", "#1c741c"),
    "Blue": ("#c8ffff", "#2ab4f0", "#0c4aa8"),
    "Red": ("#ffd0b8", "#f03c2c", "#8c0c14"),
    "Yellow": ("#fffbc0", "#ffc41c", "#b85a04"),
}
NAMES = [list(LIQUIDS)[(i * 2 + i // 5) % 5] for i in range(15)]


def bottle(colors):
    return scaled(76 / 130, treasures.potion(colors, INK))


def stream(colors, step):
    """Falls out of the bottle; 126 × 200."""
    top, bottom = max(0, (step - 5) * 50), min(200, 40 + step * 40)
    wave = 5 * math.sin(step * 1.9)
    drops = (
        "".join(
            circle(63 + 30 * math.sin(i * 2.4 + step), 184 - 10 * ((i + step) % 4), 5, colors[0], colors[2], 2)
            for i in range(7)
        )
        if step > 3
        else ""
    )
    return (
        gradients(stream=colors)
        + (
            shape(
                (
                    f"M50,{top} Q{50 + wave:.0f},{(top + bottom) / 2} 46,{bottom} Q63,{bottom + 14}"
                    f" 80,{bottom} Q{76 + wave:.0f},{(top + bottom) / 2} 76,{top} Z"
                ),
                "url(#stream)",
                colors[2],
                3,
            )
            if top < bottom
            else ""
        )
        + drops
    )


def smoke(step):
    """Rises from the kettle, again and again; 310 × 150."""
    puffs = ""
    for i in range(9):
        part = (i / 9 + step / 10) % 1
        puffs += circle(
            155 + (i % 3 - 1) * 62 + 16 * math.sin(math.tau * part + i),
            136 - 116 * part,
            12 + 20 * part,
            "#b8ffc8",
            opacity=round(0.55 * math.sin(math.pi * part), 2),
        )
    return puffs


def explosion(step):
    """480 × 270, for the whole scene."""
    part = step / 8
    cloud = "".join(
        circle(
            240 + 190 * part * math.cos(a) * (0.7 + 0.3 * (i % 2)),
            135 + 112 * part * math.sin(a) * (0.7 + 0.3 * (i % 3)),
            20 + 32 * part,
            ("#ff7a1c", "#ffc42c", "#6c5c74")[(i + (step > 4) * 2) % 3],
            opacity=round(1 - part**2, 2),
        )
        for i, a in enumerate(math.tau * k / 17 for k in range(17))
    )
    return cloud + (
        shape(star(240, 135, 60 + 130 * part, 30 + 40 * part, 12), "#fff6c0", "#ff9c1c", 5) if step < 4 else ""
    )


PLACES = [(378 + 95 * (i % 5), (491, 401, 311)[i // 5]) for i in range(15)]
FAILS = 420, 330, 240
BOTTLES = page(
    menu(
        *(
            button(f"{ZONE}/bottle_{name}", at=place, states=(), tag=800 + i)
            for i, (name, place) in enumerate(zip(NAMES, PLACES))
        ),
        tag=1,
    ),
    node(at=(530, 262), tag=820),
    node(at=(606, 262), tag=821),
    node(at=(568, 215), tag=840),
    node(at=(568, 190), tag=860),
)
OVERLAY = page(
    plate((112, 320), (905, 345)),
    label("Fails", 22, (905, 480), GOLD),
    *(sprite(f"{ZONE}/skull.png", (905, y), scale=0.62, opacity=60) for y in FAILS),
    *(sprite(f"{ZONE}/skull.png", (905, y), scale=0.62, tag=400 + i, visible=False) for i, y in enumerate(FAILS)),
    plate((152, 46), (225, 220)),
    label("Pick a potion!", 16, (225, 221), CREAM, tag=420),
    label("What next?", 16, (225, 221), CREAM, tag=421, visible=False),
)
SCORE = page(
    plate((160, 90), (905, 110)), label("Win", 20, (905, 134), GOLD), label("0", 36, (905, 98), CREAM, tag=600)
)
CONSOLATION = page(
    sprite("rays.png", (568, 340), scale=2, opacity=120),
    plate((660, 360), MIDDLE),
    title("Poor professor!", (568, 440)),
    label("All went up in smoke. Here is a consolation prize:", 24, (568, 372), width=560),
    label("0", 70, (568, 295), CREAM, stroke=4, tag=700),
    menu(plate_button("BACK TO THE REELS", (568, 196), tag=704), tag=1),
)
WELCOME = page(
    plate((700, 380), MIDDLE),
    title("Potions!", (568, 450), size=60),
    label(f"{ZONE}_rules", 26, (568, 345), width=600),
    menu(plate_button("START", (568, 200), tag=300), tag=1),
)
BONUS = layout(
    (
        "The professor's potions. Its pages are the scene with the professor, the bottles,"
        " what counts, the animations,\n# the welcome, the summary and the consolation."
    ),
    page(
        sprite(f"{ZONE}_kitchen.png", at=MIDDLE, scale=1.25),
        *(sprite(f"{ZONE}/professor{i}.png", (225, 330), scale=0.78, tag=440 + i, visible=i == 0) for i in range(4)),
    ),
    BOTTLES,
    OVERLAY,
    SCORE,
    WELCOME,
    summary(700, 701, 702, 704),
    CONSOLATION,
)

PRIZES = 5, 5, 10, 10, 15, 20, 25, 30, 40, 50
STEPS = [
    {"Decision": "Pick", "Options": [option(1, "Selection", 3, name="Lives3")]},
    {
        "Decision": "Row",
        "Options": (
            [option(10 + i, "Multiplier", prize, 3, name=f"Potion{prize}") for i, prize in enumerate(PRIZES)]
            + [option(30, "ExtraStrikes", 1, 1, name="Antidote")]
            + [option(31 + i, "Strike", 0, 2, name="Fail") for i in range(4)]
        ),
    },
]


# ---- The game

RULES = (
    ("Icon9", "Scientist"),
    ("Icon8", "Assistant"),
    ("Icon7", "Frankenstein"),
    ("Icon6", "Femalestein"),
    ("Icon5", "Skeleton "),
)
SOUNDS = {
    "autoplayPanelOpenClose": "button_click",
    "increaseLines": "button_click",
    "decreaseLines": "button_click",
    "increaseBet": "button_click",
    "decreaseBet": "button_click",
    "changeAutoplayRoundsCount": "button_click",
    "openPayTable": "button_click",
    "closePayTable": "button_click",
    "payTablePageControlButton": "button_click",
    "bonusWin": "slots_scatter",
    "scatterWin": "slots_scatter",
    "goingCrazy": "slots_suspense",
    "regularWin": "slots_win",
    "scatterSummary": "Gift_Level_Up",
    "stopReel": "slots_reel_stop",
    "scatterRoundsThunder": "firework_bang",
    "scatterRoundsScream": "Gift_Free_Rounds",
    "scatterRoundsElectricalBurst": "SB_electric",
    "scatterRoundsElectrodot": "SB_electric",
    "substituteIconWithWildCard": "DB_sparkle_animation",
    "megaWin": "Gift_Level_Up",
    "bonus_selectPotion": "button_click",
    "bonus_pourPotion": "SB_collect",
    "bonus_success": "slots_win",
    "bonus_fail": "firework_bang",
    "bonus_summary": "Gift_Level_Up",
} | {f"icon{i}": "DB_winning_line" for i in range(5, 10)}

GAME = ClassicGame(
    "VuvividovOvuv",
    "Professor's Lab",
    COLORS,
    [spooky.professor, spooky.nurse, spooky.monster, spooky.monster_bride, spooky.skeleton],
    zone=ZONE,
    wild=spooky.thunderbolt,
    scatter=spooky.plasma_ball,
    bonus=treasures.green_potion,
    scene=laboratory,
    icon=spooky.professor,
    backgrounds={"kitchen": kitchen},
    icon_size=CELL,
    cell=CELL,
    lines="line/%02d.png",
    films={f"Icon{i}": (f"animation/Icon{i}/%02d.png", 1, 100) for i in range(5, 10)}
    | {
        "WildCard": ("animation/WildCard/%02d.png", 1, 100),
        "Bonus": ("animation/Bonus/%02d.png", 1, 45),
        "Scatter": ("animation/Scatter/%02d.png", 1, 45),
    },
    machine=Laboratory(
        lines=make_lines(5, 3, 35),
        box=BOXES["phone"],
        tablet=BOXES["tablet"],
        tablet_size=TABLET_SIZE,
        draws_lines=True,
        behind=coils,
        front=front,
        display=rounds,
        reel_tags=(101, None),
    ),
    pictures=frames("animation/Frame/%02d.png", 100, (230, 210), 6, frame)
    | frames("animation/Lightning/%02d.png", 15, (464, 230), 5, bolt)
    | frames("animation/Substitution/%02d.png", 52, CELL, 12, substitution)
    | frames("animation/GoingCrazy/indicatorLeft/%02d.png", 17, (40, 40), 3, indicator)
    | frames("animation/GoingCrazy/indicatorRight/%02d.png", 17, (40, 40), 3, lambda step: indicator(step + 1))
    | {
        f"{ZONE}/animation/GoingCrazy/bg.png": (296, 548, tube),
        f"{ZONE}/animation/GoingCrazy/bubbles.png": (36, 68, bubbles),
        f"{ZONE}/coil.png": (130, 470, spooky.coil),
        f"{ZONE}/spark.png": (
            180,
            180,
            lambda: "".join(
                spooky.flash((90, 90), (x, y), 5, 12, i + 3, 3) for i, (x, y) in enumerate(around(90, 90, 80, 7))
            ),
        ),
    }
    | {f"{ZONE}/bottle_{name}.png": (76, 76, lambda colors=colors: bottle(colors)) for name, colors in LIQUIDS.items()}
    | {
        f"{ZONE}/professor{i}.png": (
            200,
            200,
            lambda i=i: scaled(200 / 130, spooky.professor(i)),
        )
        for i in range(4)
    }
    | {f"{ZONE}/skull.png": (130, 130, spooky.skeleton)},
    more_sheets={
        "popups": popup_films(),
        "bonus": (
            {
                name: picture
                for liquid, colors in LIQUIDS.items()
                for name, picture in repeated(
                    f"bottles_animations/{liquid}%02d.png",
                    0,
                    35,
                    [(126, 200, lambda step=step, colors=colors: stream(colors, step)) for step in range(10)],
                ).items()
            }
            | repeated(
                "Smoke/Smoke_00%02d.png", 1, 20, [(310, 150, lambda step=step: smoke(step)) for step in range(10)]
            )
            | repeated(
                "Explosion/Explosion_00%02d.png",
                1,
                15,
                [(480, 270, lambda step=step: explosion(step)) for step in range(9)],
            )
            | {"skull_0006.png": (130, 130, spooky.skeleton)}
        ),
    },
    files={"bonus.ccbi": BONUS, "spark.ccbi": SPARK},
    bonus_steps=STEPS,
    settings={
        "Game": {"AtlasDescriptorTags": [ZONE, f"{ZONE}_popups"]},
        "Bonus": {"AtlasDescriptorTags": ["general", ZONE, f"{ZONE}_bonus"], "BottleNames": ",".join(NAMES)},
    },
    texts={
        f"{ZONE}_rules": (
            "Each bottle holds a prize, or it explodes. After three explosions the professor has had enough."
        ),
        "professor_fear_bonus_fail_title": "FAIL!",
        f"{ZONE}_life": "+1 LIFE",
    },
    sounds={f"{ZONE}_{name}.wav": f"{file}.wav" for name, file in SOUNDS.items()}
    | {
        f"{ZONE}_normalRounds1.mp3": "Music/rounds_2.ogg",
        f"{ZONE}_normalRounds2.mp3": "Music/rounds_3.ogg",
        f"{ZONE}_freeRounds.mp3": "Music/free_rounds.ogg",
        f"{ZONE}_bonus_theme.mp3": "Music/bonus_game.ogg",
    },
    weights={"Scatter": 2.4, "WildCard": 2.2},
    server={
        "Symbols": called(RULES),
        "Features": {
            "ElectricWilds": {
                "Kind": "ChangingCells",
                "In": "FreeRounds",
                "Chance": 0.15,
                "Count": [2, 4],
                "Into": "WildCard",
            },
            "Bonus": {"Symbols": 3, "Game": ZONE, "PaysAtLeastABet": True},
        },
    },
    plays=dict.fromkeys(("Bonus", "Scatter"), {"speed": 30}),
    mist=100,
    look={
        "Title": 12,
        "Margins": {"Below": 28, "Above": 44},
        "Bonus": {"Seconds": 3.5},
        "Scatter": {"Seconds": 2},
        "Anticipation": {"StoppingGap": 2},
        "Lines": {"Seconds": 2, "SecondsTogether": 1.2, "SecondsAlone": 2.5, "Fade": 0.05, "HideSymbolsBelow": True},
        "Foreground": {"Film": film(f"{ZONE}/animation/Frame/%02d.png", speed=30), "Size": (230, 210)},
        "WinPopups": {"Big": 16, "Mega": 15, "Fade": 0.5},
        "MusicOfNormalRounds": [f"{ZONE}_normalRounds1.mp3", f"{ZONE}_normalRounds2.mp3"],
        "MusicOfFreeRounds": f"{ZONE}_freeRounds.mp3",
    },
    audio=heard(
        f"{ZONE}_%s.wav",
        {
            "increase lines": "increaseLines",
            "decrease lines": "decreaseLines",
            "increase bet": "increaseBet",
            "decrease bet": "decreaseBet",
            "increase autoplay rounds count": "changeAutoplayRoundsCount",
            "decrease autoplay rounds count": "changeAutoplayRoundsCount",
            "open pay table": "openPayTable",
            "close pay table": "closePayTable",
            "pay table's next button": "payTablePageControlButton",
            "pay table's previous button": "payTablePageControlButton",
            "stop reel": "stopReel_%d",
            "going crazy reel": "goingCrazy",
            "all lines animation": "regularWin",
            "bonus win": "bonusWin",
            "scatter win": "scatterWin",
            "scatter summary pop-up": "scatterSummary",
            "open autoplay panel": "autoplayPanelOpenClose",
        },
    )
    | {
        "IconsAudio": {
            "Skeleton ": f"{ZONE}_icon5.wav",
            "Femalestein": f"{ZONE}_icon6.wav",
            "Frankenstein": f"{ZONE}_icon7.wav",
            "Assistant": f"{ZONE}_icon8.wav",
            "Scientist": f"{ZONE}_icon9.wav",
        }
    },
    rules=(
        ("WildCard", "Stands for every symbol but those on their signs."),
        (
            "Scatter",
            (
                "Three of them anywhere bring eight free spins, and all wins are doubled. Flashes turn symbols into"
                " wild cards."
            ),
        ),
        ("Bonus", "Three potions anywhere lead to the professor's kettle."),
    ),
)
