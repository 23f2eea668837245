"""Hero of Sparta."""
import math

from classic_kit import film, heard, repeated
from draw import at, ball, rounded, shape, star, symbol
from game_files import ByDevice
from motifs import around, eyes, on_circle, scaled, shine
from motifs.scenery import stars
from sheets import gradients
from sticky_reels import StickyReelsGame, glow, picker_frame, rays, sounds, spread, wild_letters

INK = "#2a1020"


# ---- The symbols, each in a box of 130 × 130


def curls(places, fill, radius=11):
    return "".join(
        f'<circle cx="{x}" cy="{y}" r="{radius}" fill="url(#{fill})" stroke="{INK}" stroke-width="3"/>'
        for x, y in places
    )


def zeus():
    beard = [(34, 82), (42, 98), (54, 110), (66, 116), (78, 110), (90, 98), (97, 82)]
    hair = [(28, 62), (26, 46), (32, 30), (45, 19), (62, 14), (80, 18), (95, 28), (102, 44), (101, 62)]
    return gradients(
        skin=("#ffe6cc", "#f2b68c", "#c47a4e"),
        silver=("#ffffff", "#d8e4f4", "#8aa0c0"),
        bolt=("#ffffff", "#ffe84a", "#ff9a0a"),
    ) + symbol(
        curls(hair, "silver", 14)
        + curls(beard, "silver", 14)
        + shape("M36,44 Q40,24 65,24 Q92,24 95,46 Q98,84 65,100 Q32,84 36,44 Z", "url(#skin)", INK, 4)
        + shape("M40,76 Q52,66 65,74 Q78,66 91,76 Q92,104 65,112 Q38,104 40,76 Z", "url(#silver)", INK, 3)
        + '<path d="M55,86 Q65,92 76,86" fill="none" stroke="#8a3a2a" stroke-width="4" stroke-linecap="round"/>'
        '<path d="M42,48 Q50,40 59,48 M72,48 Q81,40 89,48" fill="none" stroke="#c0cce0" stroke-width="7"'
        ' stroke-linecap="round"/>'
        + eyes((51, 57), (80, 57), radius=5)
        + '<path d="M65,56 Q60,68 66,70" fill="none" stroke="#a8603a" stroke-width="3"/>'
        + shape("M30,34 L36,16 L47,27 L65,8 L83,27 L95,16 L101,34 Q65,22 30,34 Z", "url(#gold)", INK, 4)
        + shape("M116,42 L92,84 L106,84 L94,122 L126,74 L111,74 L124,42 Z", "url(#bolt)", INK, 4)
    )


def poseidon():
    waves = [(30, 80), (36, 98), (50, 112), (66, 118), (82, 112), (95, 98), (100, 80)]
    return gradients(
        skin=("#ffe6cc", "#f2b68c", "#c47a4e"),
        sea=("#c8fff4", "#2ac0b8", "#0a5c7a"),
        fork=("#fffbd0", "#ffd84a", "#b96a08"),
    ) + symbol(
        '<path d="M14,126 V28" stroke="#2a1020" stroke-width="14" stroke-linecap="round"/><path d="M14,126 V28"'
        ' stroke="url(#fork)" stroke-width="7" stroke-linecap="round"/><path d="M14,126 V28" stroke="#e8a82a"'
        ' stroke-width="7" stroke-linecap="round"/>'
        + shape(
            "M0,8 L6,2 L10,36 H18 L22,2 L28,8 V44 Q14,56 0,44 Z M14,-2 L19,10 L17,40 H11 L9,10 Z", "url(#fork)", INK, 3
        )
        + curls(((34, 62), (34, 44), (42, 28), (58, 18), (76, 18), (92, 28), (101, 44), (101, 62)), "sea", 13)
        + curls(waves, "sea", 14)
        + shape("M42,44 Q46,26 68,26 Q92,26 95,46 Q98,84 68,100 Q38,84 42,44 Z", "url(#skin)", INK, 4)
        + shape("M44,76 Q56,66 68,74 Q80,66 92,76 Q92,104 68,112 Q44,104 44,76 Z", "url(#sea)", INK, 3)
        + '<path d="M58,86 Q68,92 78,86" fill="none" stroke="#8a3a2a" stroke-width="4" stroke-linecap="round"/>'
        '<path d="M46,49 Q54,41 62,49 M75,49 Q83,41 91,49" fill="none" stroke="#0a7a7a" stroke-width="6"'
        ' stroke-linecap="round"/>'
        + eyes((55, 58), (82, 58), radius=5)
        + '<path d="M68,57 Q63,69 69,71" fill="none" stroke="#a8603a" stroke-width="3"/>'
        + shape("M36,36 Q40,20 50,24 Q56,8 68,12 Q82,8 87,24 Q97,20 100,36 Q68,24 36,36 Z", "url(#gold)", INK, 4)
        + ball(68, 22, 6, "redBall", INK)
    )


def warrior():
    """In his helmet."""
    return gradients(
        skin3=("#f7d0a8", "#d99a6a", "#a8643a"),
        bronze=("#fff0b0", "#e8a83a", "#8a4a10"),
        crest=("#ff9a8c", "#e3202a", "#7b0010"),
    ) + symbol(
        shape("M10,62 Q2,-2 65,-2 Q128,-2 120,62 L104,54 Q98,24 65,22 Q32,24 26,54 Z", "url(#crest)", INK, 4)
        + "".join(
            f'<path d="M{65 + 42 * math.cos(a):.0f},{62 - 42 * math.sin(a):.0f}'
            f' L{65 + 57 * math.cos(a):.0f},{60 - 59 * math.sin(a):.0f}" stroke="#7b0010" stroke-width="3"'
            ' opacity="0.7"/>'
            for a in (math.pi * i / 10 for i in range(1, 10))
        )
        + rounded(30, 48, 70, 74, 16, "url(#skin3)", INK, 3)
        + eyes((46, 67), (84, 67), radius=6)
        + '<path d="M56,104 Q65,100 74,104" fill="none" stroke="#5c1a10" stroke-width="4" stroke-linecap="round"/>'
        + shape(
            (
                "M20,66 Q16,18 65,18 Q114,18 110,66 L106,112 Q96,128 80,124 L78,88 Q98,82 100,62 Q84,50 71,62 L69,94"
                " L65,100 L61,94 L59,62 Q46,50 30,62 Q32,82 52,88 L50,124 Q34,128 24,112 Z"
            ),
            "url(#bronze)",
            INK,
            4,
        )
        + (
            '<path d="M28,52 Q46,40 62,52 M68,52 Q84,40 102,52" fill="none" stroke="#fff3c0" stroke-width="5"'
            ' stroke-linecap="round"/>'
        )
        + shine(46, 32, 14, 5)
    )


def woman():
    locks = "M65,6 Q116,6 114,58 Q128,92 108,124 Q94,118 94,96 L36,96 Q36,118 22,124 Q2,92 16,58 Q14,6 65,6 Z"
    leaves = "".join(
        f'<path d="M{on_circle(65, 58, (40, 42), a, 0)} q-8,-10 2,-16 q9,6 -2,16 Z" fill="url(#leaf)" stroke="#0b4d0c"'
        ' stroke-width="2" '
        f'transform="rotate({math.degrees(a) + 90 + lean:.0f} {65 + 40 * math.cos(a):.0f}'
        f' {58 + 42 * math.sin(a):.0f})"/>'
        for i in range(7)
        for a in (math.pi + math.pi * (i + 0.5) / 7,)
        for lean in (-35, 35)
    )
    return gradients(
        skin2=("#fff0e0", "#ffd0ac", "#e09a74"),
        hair=("#ffb45a", "#b0521a", "#5c2408"),
        leaf=("#e8ff9a", "#6ac02a", "#2a7a12"),
    ) + symbol(
        shape(locks, "url(#hair)", INK, 4)
        + '<path d="M26,60 Q18,92 28,116 M104,60 Q112,92 102,116 M36,50 Q28,80 34,98 M94,50 Q102,80 96,98" fill="none"'
        ' stroke="#7a3410" stroke-width="3"/>'
        + shape("M34,126 Q36,100 56,98 H74 Q94,100 96,126 Z", "#ffffff", INK, 4)
        + shape("M34,52 Q34,28 65,28 Q96,28 96,52 Q98,88 65,104 Q32,88 34,52 Z", "url(#skin2)", INK, 4)
        + shape("M32,56 Q32,24 65,22 Q98,24 98,56 Q88,36 65,38 Q42,36 32,56 Z", "url(#hair)", INK, 3)
        + leaves
        + eyes((50, 62), (80, 62), radius=6)
        + '<path d="M40,56 L44,52 M90,56 L86,52 M42,50 Q50,45 58,50 M72,50 Q80,45 88,50" fill="none" stroke="#5c2408"'
        ' stroke-width="3" stroke-linecap="round"/><circle cx="43" cy="74" r="6" fill="#ff9a8c"'
        ' opacity="0.6"/><circle cx="87" cy="74" r="6" fill="#ff9a8c" opacity="0.6"/>'
        + shape("M54,82 Q60,77 65,80 Q70,77 76,82 Q65,92 54,82 Z", "#e0304a", "#7b0010", 2)
    )


def shield():
    return gradients(bronze2=("#fff3b0", "#e8a02a", "#8a4a10")) + symbol(
        '<circle cx="65" cy="65" r="60" fill="url(#bronze2)" stroke="#2a1020" stroke-width="4"/>'
        '<circle cx="65" cy="65" r="46" fill="url(#red)" stroke="#2a1020" stroke-width="4"/>'
        + "".join(f'<circle cx="{x:.1f}" cy="{y:.1f}" r="3.5" fill="#fff6d0"/>' for x, y in around(65, 65, 53, 12))
        + shape("M65,24 L100,100 H82 L65,60 L48,100 H30 Z", "url(#gold)", INK, 4)
        + shine(40, 34, 12, 6)
    )


def temple():
    columns = "".join(rounded(20 + i * 20, 48, 11, 56, 3, "url(#marble)", INK, 3) for i in range(5))
    return gradients(marble=("#ffffff", "#f4ead8", "#c8b08a")) + symbol(
        shape("M65,4 L124,40 H6 Z", "url(#marble)", INK, 4)
        + rounded(10, 38, 110, 12, 3, "url(#gold)", INK, 3)
        + columns
        + rounded(10, 102, 110, 12, 3, "url(#marble)", INK, 3)
        + rounded(2, 113, 126, 12, 3, "url(#marble)", INK, 3)
        + f'<path d="{star(65, 27, 11, 5)}" fill="url(#gold)" stroke="{INK}" stroke-width="2"/>'
    )


# ---- The coast


def column(x, top, height, scale=1.0):
    width = 54 * scale
    flutes = "".join(
        f'<path d="M{x - width / 2 + 8 + i * (width - 16) / 4:.0f},{top + 26} V{top + height - 18}" stroke="#b89a6a"'
        ' stroke-width="3" opacity="0.7"/>'
        for i in range(5)
    )
    return (
        rounded(x - width / 2, top + 14, width, height - 20, 3, "url(#marble2)", INK, 4)
        + flutes
        + shape(
            (
                f"M{x - width * 0.75:.0f},{top} H{x + width * 0.75:.0f} L{x + width / 2:.0f},{top + 22}"
                f" H{x - width / 2:.0f} Z"
            ),
            "url(#marble2)",
            INK,
            4,
        )
        + rounded(x - width * 0.75, top + height - 16, width * 1.5, 18, 4, "url(#marble2)", INK, 4)
    )


def coast(game):
    """What the bars and the reels leave to see lies at both sides."""
    body = gradients(
        evening=("#1a2a6b", "#5a4aa8", "#f08a6a", "#ffd88a"),
        water=("#ffb47a", "#3a8ab0", "#0c3a6b"),
        marble2=("#ffffff", "#f4ead8", "#d0b88a"),
    )
    body += (
        '<rect width="1136" height="640" fill="url(#evening)"/>'
        + stars(60, 220)
        + '<circle cx="568" cy="360" r="240" fill="url(#glow)"/><circle cx="568" cy="360" r="70"'
        ' fill="url(#yellowBall)"/>'
    )
    body += '<rect y="370" width="1136" height="270" fill="url(#water)"/>' + "".join(
        f'<path d="M{i * 173 % 1136},{392 + i * 23 % 220} q14,-8 28,0 t28,0" fill="none" stroke="#fff" stroke-width="3"'
        ' opacity="0.5"/>'
        for i in range(34)
    )
    body += (
        '<path d="M0,400 Q90,300 240,330 Q330,350 380,420 L330,640 H0 Z" fill="#8a6a5a"/>'
        '<path d="M1136,400 Q1046,300 896,330 Q806,350 756,420 L806,640 H1136 Z" fill="#8a6a5a"/>'
    )
    body += (
        '<path d="M0,430 Q120,350 250,380 T360,470 L320,640 H0 Z" fill="#7aa84a"/>'
        '<path d="M1136,430 Q1016,350 886,380 T776,470 L816,640 H1136 Z" fill="#7aa84a"/>'
    )
    body += at(300, 330, 0.9, temple()) + at(836, 330, 0.9, temple())
    for x, top, height in ((166, 150, 300), (972, 150, 300), (50, 170, 290), (1086, 170, 290)):
        body += column(x, top, height)
    return body + at(150, 452, 0.55, shield()) + at(988, 452, 0.55, shield())


# ---- A reel of shields and spears


def banner():
    """Of 160 × 400."""
    edge = "".join(
        f'<path d="M{x},{y} h14 v14 h-8 v-6 h3" fill="none" stroke="#ffe27a" stroke-width="2.5"/>'
        for y in (14, 372)
        for x in range(12, 140, 20)
    )
    return (
        gradients(cloth=("#ff6a5a", "#c2141e", "#7b0010", "#c2141e"))
        + '<rect width="160" height="400" fill="url(#cloth)"/><path d="M40,0 Q52,200 36,400 M118,0 Q106,200 122,400"'
        ' stroke="#5c000c" stroke-width="16" fill="none" opacity="0.25"/>'
        + edge
        + at(80, 70, 0.55, shield())
        + wild_letters(80, 172, 62, 66)
        + '<rect x="3" y="3" width="154" height="394" fill="none" stroke="url(#gold)" stroke-width="6"/>'
    )


def spears(part):
    """They rise at both sides of the reel, in a picture that is a tenth wider and higher."""
    rise = 440 * (1 - min(1, part * 1.3)) ** 2
    return "".join(
        f'<g transform="translate({x} {rise:.0f})"><path d="M0,440 V54" stroke="{INK}" stroke-width="11"/>'
        '<path d="M0,440 V54" stroke="#b0702a" stroke-width="6"/>'
        + shape("M0,4 L11,40 L4,62 H-4 L-11,40 Z", "url(#steel)", INK, 3)
        + '<path d="M-7,66 H7" stroke="url(#gold)" stroke-width="7"/></g>'
        for x in (36, 140)
    ) + gradients(steel=("#ffffff", "#b8c8dc", "#6a7a94"))


def cell_frame():
    return rounded(4, 4, 134, 123, 12, "none", INK, 8) + rounded(4, 4, 134, 123, 12, "none", "url(#gold)", 5)


def reel_frame():
    return rounded(5, 5, 150, 390, 12, "none", INK, 10) + rounded(5, 5, 150, 390, 12, "none", "url(#gold)", 6)


def sunrise(part):
    """Behind a winning cell, which takes the middle of 193 × 174 and is shown twice as large."""
    return (
        '<clipPath id="cell"><rect x="62" y="56" width="67" height="62" rx="6"/></clipPath><g clip-path="url(#cell)">'
        '<ellipse cx="95" cy="87" rx="54" ry="50" fill="url(#glow)"/>'
        + rays(95, 87, 14, 6, 54, part * math.tau / 14, opacity=0.6)
        + "</g>"
    )


def mega_shield():
    return (
        gradients(round=("#ff8a6a", "#b0141e", "#5c000c"))
        + (
            '<ellipse cx="300" cy="170" rx="290" ry="160" fill="url(#gold)" stroke="#2a1020" stroke-width="7"/>'
            '<ellipse cx="300" cy="170" rx="262" ry="134" fill="url(#round)" stroke="#2a1020" stroke-width="5"/>'
        )
        + "".join(
            f'<circle cx="{x:.0f}" cy="{y:.0f}" r="6" fill="#fff6d0"/>' for x, y in around(300, 170, (276, 147), 28)
        )
    )


def close():
    return (
        ball(32, 32, 28, "redBall", "#5c000c")
        + '<path d="M22,22 L42,42 M42,22 L22,42" stroke="#fff" stroke-width="7" stroke-linecap="round"/>'
    )


def coin(turn):
    """It turns in its flight."""
    width = (24, 15, 5)[turn]
    return (
        f'<ellipse cx="26" cy="26" rx="{width}" ry="24" fill="url(#gold)" stroke="#7a4303" stroke-width="3"/>'
        f'<ellipse cx="26" cy="26" rx="{width * 0.65:.0f}" ry="16" fill="url(#darkGold)"/>'
    )


# ---- The loading screen


def night(game):
    """Of 1140 × 760."""
    return (
        f'<g transform="translate(-104 0) scale(1.1875)">{coast(game)}</g><rect width="1140" height="760"'
        ' fill="#1a0a3c" opacity="0.55"/>'
    )


def flame(part):
    """A torch's; its foot is near the lower edge."""

    def tongue(width, height, color, lean):
        sway = lean * math.sin(math.tau * part)
        return (
            f'<path d="M{80 - width},210 Q{70 - width},{200 - height * 0.5:.0f} {80 + sway:.0f},{214 - height}'
            f' Q{90 + width},{200 - height * 0.5:.0f} {80 + width},210 Q80,{236} {80 - width},210 Z" fill="{color}"/>'
        )

    flicker = 12 * math.sin(2 * math.tau * part)
    return (
        '<ellipse cx="80" cy="160" rx="80" ry="90" fill="url(#glow)" opacity="0.7"/>'
        + tongue(46, 170 + flicker, "#e8301a", 22)
        + tongue(33, 130 - flicker, "#ff9a1a", -16)
        + tongue(18, 84 + flicker, "#fff3a0", 9)
    )


def torch():
    """It hangs below its upper edge."""
    return (
        gradients(bowl=("#fff0b0", "#d9822a", "#6b2a08"))
        + shape("M60,4 H340 Q330,92 232,108 L222,150 H178 L168,108 Q70,92 60,4 Z", "url(#bowl)", INK, 6)
        + '<path d="M82,30 H318" stroke="#fff6d0" stroke-width="7" opacity="0.8"/>'
        + shape("M182,172 H218 L212,316 H188 Z", "url(#bowl)", INK, 5)
        + rounded(146, 140, 108, 40, 12, "#3d1208", "url(#gold)", 5)
        + "".join(
            f'<circle cx="{x}" cy="62" r="9" fill="url(#redBall)" stroke="{INK}" stroke-width="3"/>'
            for x in (130, 200, 270)
        )
    )


COLORS = "#ffd9a0", "#b0442a", "#3d1208"
GAME = StickyReelsGame(
    "DodiVivazov",
    "Hero of Sparta",
    COLORS,
    [zeus, poseidon, warrior, woman],
    zone="dudazoz",
    icon_size=(142, 131),
    cell=(138, 131),
    sign_lines=("Hero of", "Sparta"),
    sign_height=90,
    folder="dodivivazov",
    films={
        "Icon1": ("zeus/%04d.png", 1, 58),
        "Icon2": ("pusidon/%04d.png", 1, 90),
        "Icon3": ("warrior/%04d.png", 1, 90),
        "Icon4": ("lady/%04d.png", 1, 57),
        "Scatter": ("scatter/%04d.png", 1, 82),
    },
    wild=shield,
    scatter=temple,
    scene=coast,
    pictures={
        "dodivivazov/common/wildReel.png": (160, 400, banner),
        "dodivivazov/iconFrame.png": (142, 131, cell_frame),
        "dodivivazov/reelFrame.png": (160, 400, reel_frame),
        "dodivivazov/mega_win.png": (600, 340, mega_shield),
        "dodivivazov/close.png": (64, 64, close),
        "dodivivazov/common/wildReelPickerFrame.png": (181, 398, lambda: picker_frame((181, 398), (133, 350), COLORS)),
    }
    | repeated("dodivivazov/iconGlow/%04d.png", 0, 3, [(193, 174, lambda i=i: sunrise(i / 3)) for i in range(3)])
    | {f"dodivivazov_mega_win_coin_{i}.png": (52, 52, lambda i=i: coin(i)) for i in range(3)}
    | repeated("dodivivazov/spears/%02d.png", 1, 20, [(176, 440, lambda i=i: spears(i / 4)) for i in range(5)])
    | repeated(
        "dodivivazov/reelGlow/%02d.png",
        1,
        20,
        [(217, 346, lambda i=i: glow((217, 346), (80, 220), "#ff9a3a", i)) for i in range(4)],
    ),
    loading={"bg.png": (1140, 760, lambda: night(GAME)), "frontImage.png": (400, 320, torch)}
    | {f"flame/{i + 1:02}.png": (160, 240, lambda i=i: flame(i / 10)) for i in range(10)},
    sounds=sounds(
        "dudazoz",
        button_click=(
            "sfx_Lines_+ sfx_Lines_- sfx_Bet_+ sfx_Bet_- sfx_AutoPlay_+_-_Buttons sfx_AutoPlay sfx_PayTable"
            " sfx_PayTable_Close sfx_PayTable_Arrows sfx_Spin_Button"
        ),
        slots_reel_stop="sfx_Reel_Stops",
        slots_win="sfx_Regular_Win sfx_Girl sfx_Posidon sfx_Soldier sfx_Zeus",
        slots_scatter="sfx_Scatter_Icon",
        slots_suspense="sfx_Going_Crazy-01",
        Gift_Free_Rounds="sfx_Scatter_Summary",
        Gift_Level_Up="sfx_Mega_Win",
        DB_sparkle_animation="sfx_Frozen_Wild",
        MoneyFlare="sfx_Expanding_Wild",
        DB_day_blink="sfx_Scatter_–_choose_reel_to_be_wild2",
    ),
    place=((145, 110, 830, 459), (192, 164, 645, 387)),
    symbol_size=ByDevice((166, 153), (129, 129)),
    mist=180,
    high_rules=["Woman ", "Warrior", "Poseidon", "Zeus"],
    look={
        "Margins": {"Below": ByDevice(30, 26), "Above": ByDevice(30, 94)},
        "Anticipation": {
            "Foreground": film("dodivivazov/reelGlow/%02d.png", speed=30),
            "ForegroundScale": (2.71, 1.57),
            "ForegroundOffset": (10, 0),
        },
        "FrameFormat": "dodivivazov/iconFrame.png",
        "Background": {
            "Film": film("dodivivazov/iconGlow/%04d.png", speed=1 / 0.3),
            "Size": ByDevice((386, 349), (300, 294)),
            "Offset": ByDevice((-108, -98), (-84, -83)),
        },
        "MusicOfNormalRounds": ["dudazoz_music_normal_0.mp3", "dudazoz_music_normal_1.mp3"],
        "MusicOfFreeRounds": "dudazoz_music_scatter.mp3",
    },
    reels={
        "WildReel": "dodivivazov/common/wildReel.png",
        "Expansion": {
            "FramePathFormat": "dodivivazov/wildCard/%d/%%03d.png",
            "FramesCount": 125,
            "FramesPerSecond": 30,
            "Repeats": False,
        },
        "ReelFrame": film("dodivivazov/reelFrame.png"),
        "LinesCoverWildReels": True,
        "PickerFrame": "dodivivazov/common/wildReelPickerFrame.png",
        "PickerFrameSize": ByDevice((226, 498), (175.6, 419.9)),
        "BetNotice": {
            "Background": "dodivivazov/common/bottom_bar_notification_popup_bg.png",
            "Anchor": ByDevice((-0.192, 0), (-0.175, 0)),
            "CaptionAnchor": (0.5, 0),
        },
        "Logo": {"Tag": 12, "TakesTurnsWithHints": True},
        "Sounds": {
            "Frozen": "dudazoz_sfx_Frozen_Wild.wav",
            "Expands": "dudazoz_sfx_Expanding_Wild.wav",
            "Picking": "dudazoz_sfx_Scatter_–_choose_reel_to_be_wild2.wav",
            "ReelStopsCutEachOther": True,
        },
    },
    audio=heard(
        "dudazoz_sfx_%s.wav",
        {
            "increase lines": "Lines_+",
            "decrease lines": "Lines_-",
            "increase bet": "Bet_+",
            "decrease bet": "Bet_-",
            "increase autoplay rounds count": "AutoPlay_+_-_Buttons",
            "decrease autoplay rounds count": "AutoPlay_+_-_Buttons",
            "open pay table": "PayTable",
            "close pay table": "PayTable_Close",
            "pay table's next button": "PayTable_Arrows",
            "pay table's previous button": "PayTable_Arrows",
            "stop reel": "Reel_Stops_%d",
            "going crazy reel": "Going_Crazy-01",
            "regular win": "Regular_Win",
            "mega win": "Mega_Win",
            "multiple in a row win": "",
            "scatter win": "Scatter_Icon",
            "scatter summary pop-up": "Scatter_Summary",
            "spin button": "Spin_Button",
            "open autoplay panel": "AutoPlay",
        },
    )
    | {
        "IconsAudio": {
            "Woman": "dudazoz_sfx_Girl.wav",
            "Poseidon": "dudazoz_sfx_Posidon.wav",
            "Scatter": "dudazoz_sfx_Scatter_Icon.wav",
            "Warrior": "dudazoz_sfx_Soldier.wav",
            "Zeus": "dudazoz_sfx_Zeus.wav",
        }
    },
    texts={"dudazoz_stickyWildBetRestriction": "Your wild reels keep this bet"},
    settings={"Preload": {"ScaleFactor": 1.5}},
    rules=(
        (
            "WildCard",
            (
                "Stands for every symbol but the temple. When it wins, its banner falls over the whole reel, which"
                " stays wild for the next three spins."
            ),
        ),
        (
            "Scatter",
            (
                "Three temples on the first, the third and the fifth reel bring eight free spins, and all wins are"
                " doubled."
            ),
        ),
        (
            "WildCard",
            "Before the free spins you stop a frame that runs over the reels: one more reel stays wild in all of them.",
        ),
    ),
)
for row in range(3):
    GAME.pictures |= repeated(
        f"dodivivazov/wildCard/{row}/%03d.png",
        1,
        125,
        [(104, 260, lambda row=row, i=i: scaled(0.65, spread(banner, row, i / 5))) for i in range(6)],
    )
