"""Doors of Fortune."""

from draw import at, rounded, shape, star, symbol, text
from game_files import Machine, levels
from layouts import (
    BOARD_BUTTON,
    BOARD_WIN,
    CREAM,
    GOLD,
    TITLE,
    Node,
    board_page,
    button,
    include,
    label,
    layout,
    menu,
    node,
    page,
    plate,
    scene_page,
    sprite,
    summary_board,
    timeline,
    title,
    welcome_board,
)
from motifs import both, circle, curve, ellipse, scenery, sunbeams, travel, treasures
from motifs.people import person
from sheets import alone, gradients
from slot_kit import Game, white

ZONE = "rovuvodiruzad"
INK = "#1c0c34"


# ---- Symbols, each in a box of 130 × 130


def microphone(x=65, y=65, scale=1.0, turn=0):
    body = (
        gradients(grid=("#ffffff", "#c4c8dc", "#5c6084"), handle=("#8c84b0", "#3c3464", "#181030"))
        + shape("M50,62 H80 L74,124 H56 Z", "url(#handle)", INK, 4)
        + rounded(45, 54, 40, 13, 5, "url(#gold)", "#5d2a04", 3.6)
        + circle(65, 32, 29, "url(#grid)", INK, 4.4)
        + curve("M40,22 H90 M37,32 H93 M40,43 H90 M52,7 V57 M65,4 V60 M78,7 V57", INK, 2, 0.4)
        + curve("M46,24 Q50,12 62,10 M60,74 L62,112", "#fff", 4.4, 0.75)
    )
    return f'<g transform="translate({x} {y}) rotate({turn}) scale({scale}) translate(-65 -65)">{alone(body)}</g>'


def golden_microphone():
    return symbol(
        microphone(turn=24, scale=0.98)
        + f'<path d="{star(102, 30, 15, 5, 4)} {star(24, 86, 11, 4, 4)}" fill="#fff6a8"/>'
    )


def host():
    return person(
        lady=False,
        skin="tanned",
        hair="quiff",
        color="brown",
        eyes="#2a8ad0",
        wears="tails",
        cloth=("#e8a0ff", "#8c2ce0", "#3c0884"),
        edge="#1c0444",
        mouth="grin",
        brows="raised",
        turn=0.5,
        before=microphone(108, 100, 0.42, 24),
    )


def assistant():
    return person(
        hair="wavy",
        color="golden",
        eyes="#2c9c6c",
        wears="gown",
        cloth=("#fff6b0", "#ffc82c", "#b8700c"),
        edge="#5c2c04",
        earrings="gold",
        necklace="redBall",
        lips=("#ff5a6a", "#e01030", "#7b0010"),
        turn=-0.6,
        tilt=4,
    )


def goat():
    """Nobody wants to win it."""
    horn = shape("M50,34 Q42,8 18,2 Q30,14 30,26 Q32,40 46,42 Z", "url(#horn)", "#4a2a10", 4) + curve(
        "M30,12 L37,8 M34,20 L43,15 M37,29 L47,24", "#4a2a10", 2.4, 0.6
    )
    ear = shape("M40,48 Q18,46 4,60 Q16,74 40,64 Z", "url(#fur)", "#4c3c5c", 4) + shape(
        "M34,53 Q20,54 12,60 Q20,66 34,61 Z", "#ffb8b0", "none", 0
    )
    eye = ellipse(50, 58, 9, 8, "#ffe89a", "#3c2c4c", 3) + rounded(43, 55.5, 14, 5, 2.4, "#1c0c24")
    return gradients(
        fur=("#ffffff", "#f0ecf8", "#b4a8cc"), horn=("#ffe8c0", "#c89c64", "#7c542c"), snout=("#ffe0d8", "#f0b8b0")
    ) + symbol(
        both(horn)
        + both(ear)
        + shape("M55,106 Q52,126 65,130 Q78,126 75,106 Z", "url(#fur)", "#4c3c5c", 4)
        + shape(
            "M65,28 Q92,28 92,56 Q90,84 82,102 Q76,114 65,114 Q54,114 48,102 Q40,84 38,56 Q38,28 65,28 Z",
            "url(#fur)",
            "#4c3c5c",
            4.4,
        )
        + shape("M48,36 Q56,22 65,32 Q74,22 82,36 Q74,44 65,40 Q56,44 48,36 Z", "url(#fur)", "#4c3c5c", 3)
        + both(eye)
        + shape("M65,84 Q82,84 80,98 Q76,111 65,111 Q54,111 50,98 Q48,84 65,84 Z", "url(#snout)", "#4c3c5c", 3.6)
        + both(ellipse(58, 93, 2.6, 3.6, "#5c2c34"))
        + curve("M57,102 Q65,108 73,102", "#5c2c34", 3)
        + curve("M46,46 Q50,42 56,44", "#fff", 3, 0.8)
    )


DOOR_COLORS = {
    1: ("#ff9a8a", "#e0283c", "#84041c"),
    2: ("#a8e0ff", "#2c84e8", "#0c2c94"),
    3: ("#c8ff9a", "#3cb03c", "#0c541c"),
}


def leaf(number, width=190, height=310):
    """Of a door; its hinges are on the left."""
    panels = "".join(
        rounded(22, y, width - 44, h, 8, "url(#sunk)", "#2c0c1c", 4)
        + rounded(30, y + 8, width - 60, h - 16, 5, "none", "#fff", 2.4, opacity=0.35)
        for y, h in ((22, 128), (172, 116))
    )
    return (
        gradients(leaf=DOOR_COLORS[number], sunk=DOOR_COLORS[number][1:])
        + rounded(3, 3, width - 6, height - 6, 8, "url(#leaf)", "#2c0c1c", 6)
        + panels
        + (
            f'<path d="{star(width / 2, 86, 50, 24)}" fill="url(#gold)" stroke="#5d2a04" stroke-width="4"'
            ' stroke-linejoin="round"/>'
        )
        + text(width / 2, 104, 46, str(number), "#fffbe8", "#5d2a04", 8)
        + circle(width - 21, 161, 12, "url(#yellowBall)", "#5d2a04", 4)
        + curve(f"M12,16 V{height - 20}", "#fff", 5, 0.3)
    )


def three_doors():
    def small(number, x, y, scale):
        return f'<g transform="translate({x} {y}) scale({scale})">{alone(leaf(number))}</g>'

    return symbol(small(1, 4, 30, 0.28) + small(3, 73, 30, 0.28) + small(2, 34, 12, 0.34))


# ---- The studio


def studio(game=None, wall=("#5c2cb4", "#2c1474", "#140838")):
    """With question marks in lamps."""
    signs = "".join(
        circle(x, y, r * 1.5, "url(#glow)", opacity=0.7) + text(x, y + r * 0.7, r * 2, "?", "url(#gold)", "#3c0c04", 12)
        for x, y, r in ((172, 210, 50), (964, 210, 50), (60, 160, 44), (1076, 160, 44))
    )
    steps = "".join(
        rounded(-20 + i * 24, 470 + i * 34, 1176 - i * 48, 50, 6, "url(#step)", "#0c0424", 4)
        + "".join(
            circle(x, 482 + i * 34, 5, "url(#bulbOn)", "#5d2a04", 2) for x in range(24 + i * 24, 1116 - i * 24, 38)
        )
        for i in range(2)
    )
    lights = "".join(
        scenery.spotlight(x, 60, t, c, 190)
        for x, t, c in (
            (300, (90, 560), "#ff9cf0"),
            (836, (1046, 560), "#8ce0ff"),
            (420, (560, 570), "#ffe27a"),
            (716, (600, 570), "#ffe27a"),
        )
    )
    return (
        alone(
            gradients(wall_=wall, step=("#ff8ae0", "#a82cc0", "#4c0c74"))
            + '<rect width="1136" height="640" fill="url(#wall_)"/>'
            + "".join(
                f'<path d="M{x},0 L{x + 40},0 L{x - 60},640 H{x - 100} Z" fill="#fff" opacity="0.05"/>'
                for x in range(40, 1300, 90)
            )
            + signs
            + steps
        )
        + lights
    )


def at_desk(who, words):
    """188 × 260."""
    return (
        gradients(step=("#ff8ae0", "#a82cc0", "#4c0c74"))
        + f'<g transform="translate(19 10) scale(1.16)">{alone(who())}</g>'
        + rounded(6, 150, 176, 106, 12, "url(#step)", "#0c0424", 5)
        + rounded(16, 160, 156, 36, 8, "url(#gold)", "#5d2a04", 4)
        + text(94, 187, 24, words, "#fffbe8", "#5d2a04", 6)
    )


def hosts(device):
    """Beside the reels; tablets have no room there, so they look over the machine."""
    if device == "phone":
        return [sprite(f"{ZONE}/host.png", (98, 180), scale=1.06), sprite(f"{ZONE}/lucky.png", (1038, 180), scale=1.06)]
    return [sprite(f"{ZONE}/Icon9.png", (130, 606), scale=0.94), sprite(f"{ZONE}/Icon8.png", (912, 606), scale=0.9)]


def stage(game=None):
    """For the doors: without the people and their desks."""
    return (
        alone(
            gradients(wall_=("#8c2c84", "#4c1474", "#1c0844"))
            + '<rect width="1136" height="640" fill="url(#wall_)"/>'
            + sunbeams(568, 240, 900, 24, wide=0.13, color="#ffd8ff", opacity=0.09)
        )
        + scenery.boards(500, ("#e89ae0", "#8c3ca0", "#3c1054"))
        + scenery.curtain(("#ff8ac0", "#c8206c", "#54042c"), 250)
        + (
            f'<g transform="translate(112 462) scale(0.86)">{alone(host())}</g>'
            f'<g transform="translate(912 462) scale(0.86)">{alone(assistant())}</g>'
        )
    )


# ---- The bonus game


def doorway(width=230, height=350):
    """Behind the leaf."""
    lamps = [(x, 14) for x in range(14, width, 34)] + [
        (x, y) for y in range(48, height - 10, 34) for x in (14, width - 14)
    ]
    return (
        gradients(frame=("#fff0a0", "#e8a020", "#84480c"), inside=("#14042c", "#3c1464"))
        + rounded(3, 3, width - 6, height - 3, 12, "url(#frame)", "#3c1804", 5)
        + rounded(26, 26, width - 52, height - 30, 5, "url(#inside)", "#3c1804", 5)
        + "".join(circle(x, y, 6.4, "url(#bulbOn)", "#5d2a04", 2.4) for x, y in lamps)
    )


def light(width=270, height=390):
    """Around a door."""
    return "".join(
        rounded(20 - i, 20 - i, width - 40 + 2 * i, height - 40 + 2 * i, 16 + i, "none", "#fff3a0", 4).replace(
            "/>", f' opacity="{0.6 - i * 0.03:.2f}"/>'
        )
        for i in range(0, 20, 3)
    )


CLOSED, GLOW, FALL, OK = "Default Timeline", "Glow Timeline", "Fall Timeline", "Ok Timeline"
OPENS = [(0, (1, 1)), (0.15, (1, 1)), (0.7, (0.1, 1), "sineIn")]
SWUNG = {"scale": OPENS}


def door(number):
    """210 × 330 on the floor; its middle is at 0."""
    appears = {"scale": [(0, 0), (0.5, 0), (0.9, 1.25, "backOut 2")]}
    return layout(
        f"Door {number}: it lights up, falls open on a goat, or on a prize.",
        sprite(f"{ZONE}/doorway.png", (0, 0), anchor=(0.5, 0)),
        sprite(
            "rays.png",
            (0, 160),
            scale=0,
            during={OK: {"scale": [(0, 0), (0.5, 0), (0.9, 0.32)], "rotation": [(0, 0), (2, 50)]}},
        ),
        sprite(f"{ZONE}/goat.png", (0, 96), scale=0, during={FALL: appears}),
        sprite(f"{ZONE}/prize.png", (0, 92), scale=0, during={OK: appears}),
        sprite(f"{ZONE}/leaf_{number}.png", (-95, 16), anchor=(0, 0), during={FALL: SWUNG, OK: SWUNG}),
        sprite(
            f"{ZONE}/light.png",
            (0, 175),
            opacity=0,
            during={
                GLOW: {"opacity": [(0, 0), (0.25, 255), (0.5, 90), (0.75, 255), (1, 140), (1.25, 255)]},
                OK: {"opacity": [(0, 255), (2, 255)]},
            },
        ),
        label(
            "",
            52,
            (0, 214),
            GOLD,
            font=TITLE,
            stroke=6,
            outline="#3c0c04",
            scale=0,
            name="prize",
            during={OK: {"scale": [(0, 0), (0.6, 0), (1, 1.2, "backOut 2"), (1.3, 1)]}},
        ),
        size=(0, 0),
        timelines=[timeline(CLOSED, 0.1), timeline(GLOW, 1.25), timeline(FALL, 1.1), timeline(OK, 2)],
    )


LEAVES = {number: door(number) for number in (1, 2, 3)}
PLACES = {1: 304, 2: 568, 3: 832}
FLOOR = 134
ARROW = layout(
    "Points at a choice.",
    sprite(
        f"{ZONE}/arrow.png",
        (0, 0),
        during={"Default Timeline": {"position": [(0, 0, 0), (0.35, 0, 12, "sineInOut"), (0.7, 0, 0, "sineInOut")]}},
    ),
    size=(0, 0),
    timelines=[timeline("Default Timeline", 0.7, autoplay=True, next="Default Timeline")],
)
DOORS = page(
    title("rovuvodiruzad_doors", (568, 528), size=40),
    node(
        *(include(f"{ZONE}_door_{number}.ccbi", (x, FLOOR), tag=number) for number, x in PLACES.items()),
        name="DoorsContainer",
    ),
    node(
        menu(
            *(
                Node(
                    "SpriteMenuItem",
                    normal=f"{ZONE}/light.png",
                    anchor=(0.5, 0.5),
                    position=(x, FLOOR + 175),
                    opacity=100,
                    tag=number,
                )
                for number, x in PLACES.items()
            ),
            tag=1,
        ),
        name="GameButtonsContainer",
    ),
    node(
        *(
            menu(
                *(
                    button("plate", (x, 94), words, size=(250, 56), states=(), tag=choice)
                    for choice, words in ((1, "KEEP"), (2, "SWITCH"))
                ),
                tag=number,
            )
            for number, x in PLACES.items()
        ),
        name="GameButtonsContainerConfirm",
    ),
    node(
        node(*(include(f"{ZONE}_arrow.ccbi", (x, 140)) for x in PLACES.values() for _ in range(2)), tag=1),
        name="ButtonAnimationsContainer",
    ),
    node(plate((560, 54), (568, 527)), label("rovuvodiruzad_change", 24, (568, 527), CREAM), name="ChangeDesitionNode"),
    plate((220, 50), (568, 40)),
    label("WIN", 20, (502, 40), CREAM),
    label("0", 32, (590, 41), GOLD, name="WinLabel"),
)
WELCOME = welcome_board("Doors of Fortune", "rovuvodiruzad_rules", size=58)
SUMMARY = summary_board()
BONUS = layout(
    "The doors. Its pages are the stage, the welcome, the doors and the summary.",
    scene_page(f"{ZONE}_stage.png"),
    board_page(f"{ZONE}_welcome.ccbi"),
    DOORS,
    board_page(f"{ZONE}_summary.ccbi"),
)
BONUS_PATHS = {
    name: DOORS.path(name)
    for name in (
        "WinLabel",
        "DoorsContainer",
        "GameButtonsContainer",
        "GameButtonsContainerConfirm",
        "ButtonAnimationsContainer",
        "ChangeDesitionNode",
    )
} | {
    "StartGameButton": BOARD_BUTTON,
    "BackToGameButton": BOARD_BUTTON,
    "SummaryWinLabel": BOARD_WIN,
    "DoorWinLabel": LEAVES[1].root.path("prize"),
}


def arrow():
    return gradients(tip=("#fffbc0", "#ffc81c", "#c07404")) + symbol(
        shape("M14,4 H38 V28 H50 L26,54 L2,28 H14 Z", "url(#tip)", "#5d2a04", 4)
    )


def prize():
    return symbol(
        at(40, 84, 0.62, travel.car()) + at(94, 80, 0.56, treasures.gift()) + at(66, 98, 0.6, treasures.coins())
    )


# ---- The game

PHONE, TABLET = (200, 130, 760, 363), (92, 140, 840, 401)
LOGO, SIGN = 32, 21


def total(device):
    """What free spins have won, and a star that turns with each."""
    x, y, sign = (994, 541, 500) if device == "phone" else (790, 626, 196)
    return [
        plate((180, 32), (x, y)),
        label("WON", 15, (x - 56, y), CREAM),
        label("0", 19, (x + 18, y), GOLD, tag=3),
        include(f"{ZONE}_star.ccbi", (sign, y), tag=SIGN),
    ]


GAME = Game(
    "",
    "Doors of Fortune",
    ("#ffc8f4", "#8c24c0", "#24064c"),
    [host, assistant, travel.car, travel.aeroplane, goat],
    wild=lambda: golden_microphone(),
    scatter=lambda: symbol(
        (
            f'<path d="{star(65, 67, 62, 27)}" fill="url(#gold)" stroke="#5d2a04" stroke-width="5"'
            ' stroke-linejoin="round"/>'
        )
        + circle(50, 52, 7, "#fff", opacity=0.7)
    ),
    bonus=three_doors,
    scene=studio,
    icon=three_doors,
    room={"phone": (1040, 640)},
    machine=Machine(
        box=PHONE,
        tablet=TABLET,
        draws_lines=True,
        info=total,
        info_at={"phone": (706, 541), "tablet": (440, 626)},
        behind=hosts,
        front=lambda device: [
            sprite(
                f"{ZONE}/title.png",
                (350, 541) if device == "phone" else (512, 628),
                scale=0.56 if device == "phone" else 1,
                tag=LOGO,
            )
        ],
    ),
    pictures={
        f"{ZONE}/host.png": (188, 260, lambda: at_desk(host, "HOST")),
        f"{ZONE}/lucky.png": (188, 260, lambda: at_desk(assistant, "LUCKY")),
        f"{ZONE}/doorway.png": (230, 350, doorway),
        f"{ZONE}/light.png": (270, 390, light),
        f"{ZONE}/goat.png": (130, 130, goat),
        f"{ZONE}/prize.png": (130, 130, prize),
        f"{ZONE}/arrow.png": (52, 58, arrow),
        f"{ZONE}/star.png": (
            40,
            40,
            lambda: (
                f'<path d="{star(20, 21, 18, 8)}" fill="url(#gold)" stroke="#5d2a04" stroke-width="2.4"'
                ' stroke-linejoin="round"/>'
            ),
        ),
    }
    | {f"{ZONE}/leaf_{number}.png": (190, 310, lambda number=number: leaf(number)) for number in DOOR_COLORS}
    | {
        f"{ZONE}/flash/{part + 1:02}.png": (
            65,
            65,
            lambda part=part: f'<g opacity="{1 - part / 7:.2f}">{white(GAME.symbols()["Scatter"])}</g>',
        )
        for part in range(8)
    },
    backgrounds={"stage": stage},
    weights={"WildCard": 2.95},
    bonus_steps=levels([10, 20, 30, 50], [20, 40, 60, 100], [50, 100, 150], [100, 200, 400], last="Goat"),
    files={
        "bonus.ccbi": BONUS,
        "welcome.ccbi": WELCOME,
        "summary.ccbi": SUMMARY,
        "arrow.ccbi": ARROW,
        "star.ccbi": layout(
            "Turns whenever a free spin begins.",
            sprite(
                f"{ZONE}/star.png",
                during={
                    "Update": {"rotation": [(0, 0), (0.8, 360, "sineInOut")], "scale": [(0, 1), (0.4, 1.5), (0.8, 1)]}
                },
            ),
            size=(0, 0),
            timelines=[timeline("Update", 0.8)],
        ),
    }
    | {f"door_{number}.ccbi": found for number, found in LEAVES.items()},
    texts={
        "rovuvodiruzad_string_with_free_rounds_total": "%s",
        "rovuvodiruzad_doors": "Pick a door!",
        "rovuvodiruzad_change": "Will you keep your door, or switch?",
        "rovuvodiruzad_rules": (
            "Behind one door waits a prize, behind the others a goat. Pick one, and keep it or switch when another door"
            " has opened. Each prize leads to the next round!"
        ),
    },
    settings={
        "Game": {
            "ShouldShadeIconsOnWin": True,
            "LogoNodeTag": LOGO,
            "Timelines": {"UpdateScatterInfoTimeline": "Update"},
            "Features": {"FreeSpinsCurrentTotalWin": {"FreeSpinsCurrentTotalWinLabel": "3"}},
            "SlotMachine": {
                "ScatterLotteryAppearingData": f"frames:8, frameRate:20 @ size:(115*115) @{ZONE}/flash/%02d.png",
                "MechanicalConfiguration": {"UpdateWinDelayIfMegawinAppeares": 2},
            },
            "Popup": {"PublishCoupons": {"MegawinPublishCouponName": "DoorsMegawin"}},
            "Audio": {
                "sound for reel loop": "slots_reels.wav",
                "sound for bonus icon appeared": f"{ZONE}_bonus_%d.wav",
                "sound for scatter icon appeared": "slots_scatter.wav",
                "sound for win value extended": "Coins_Credited.wav",
                "sound for scatter summary popup close": "button_click.wav",
            },
        },
        "Bonus": {
            "TagPaths": BONUS_PATHS,
            "Audio": {
                "SoundPopupWelcome": "Gift_Free_Rounds.wav",
                "WelcomePopupCloseSound": "button_click.wav",
                "MusicGameBackground": "Music/bonus_game.ogg",
                "SoundSpeach1intro": "QZ_startspin.wav",
                "SoundSpeach4PlayAgain": "SB_enter.wav",
                "SoundSpeach2DoorPicked": "slots_suspense.wav",
                "SoundSpeach3RevealButtons": "BonusAlertAppearance.wav",
                "CrownBigWinSound": "DB_sparkle_animation.wav",
                "SoundDoorOpen": "SB_slot_bounce.wav",
                "SoundDoorLoose": "DB_stop_daily_bonus.wav",
                "SoundDoorWin": "QZ_congrats.wav",
                "PickStairSound": "DB_button.wav",
                "SoundPopupSummary": "Gift_Level_Up.wav",
                "SoundCounterWin": "Coins_Credited.wav",
                "SoundPopupSummaryClose": "button_click.wav",
            },
        },
    },
    sounds={f"{ZONE}_bonus_{reel + 1}.wav": "slots_scatter.wav" for reel in range(5)},
    rules=(
        ("WildCard", "The microphone stands for every symbol but the star and the doors."),
        ("Scatter", "Three stars anywhere bring eight free spins, and all wins are doubled."),
        ("Bonus", "Three doors anywhere open the show: keep your door, or switch?"),
    ),
)
