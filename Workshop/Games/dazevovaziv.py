"""All American."""
import math

from classic_kit import film, heard, repeated
from draw import at, ball, rounded, shape, star, symbol
from game_files import ByDevice
from motifs import animals, eyes, on_circle, shine
from motifs.emblems import capitol
from motifs.scenery import stars
from sheets import gradients
from sticky_reels import StickyReelsGame, glow, picker_frame, sounds, spread, wild_letters

INK = "#141a3c"


def star_row(places, size=7):
    return "".join(f'<path d="{star(x, y, size, size * 0.42)}" fill="#fff"/>' for x, y in places)


# ---- The symbols, each in a box of 130 × 130


def uncle_sam():
    stripes = "".join(
        f'<path d="M{36 + i * 10},{50 - i % 2} L{40 + i * 8.4:.0f},6" stroke="#d02a3c" stroke-width="5.5"/>'
        for i in range(7)
    )
    return gradients(
        face=("#ffe6cc", "#f5b98c", "#c87a4a"),
        hat=("#ffffff", "#f2f4fa", "#c2cade"),
        band=("#5a86e8", "#1c3c9c", "#0c1c5c"),
        silver=("#ffffff", "#dfe6f2", "#9aa8c4"),
    ) + symbol(
        shape("M18,126 Q18,104 44,100 H86 Q112,104 112,126 Z", "url(#band)", INK, 4)
        + shape("M56,100 L65,126 L74,100 Z", "#fff", INK, 3)
        + shape("M30,58 Q18,76 30,96 Q40,92 40,72 Z M100,58 Q112,76 100,96 Q90,92 90,72 Z", "url(#silver)", INK, 3)
        + shape("M36,56 H94 Q98,96 65,106 Q32,96 36,56 Z", "url(#face)", INK, 4)
        + shape("M52,94 Q65,88 78,94 L72,112 L65,122 L58,112 Z", "url(#silver)", INK, 3)
        + eyes((51, 76), (79, 76), radius=5)
        + '<path d="M42,68 Q50,63 58,68 M72,68 Q80,63 88,68" fill="none" stroke="#b0bcd4" stroke-width="5"'
        ' stroke-linecap="round"/><path d="M65,75 Q60,85 66,86" fill="none" stroke="#a8603a" stroke-width="3"/>'
        '<path d="M56,93 Q65,96 74,93" fill="none" stroke="#8a3a2a" stroke-width="3" stroke-linecap="round"/>'
        + shape("M34,48 L38,2 Q65,-6 92,2 L96,48 Z", "url(#hat)", INK, 4)
        + stripes
        + shape("M33,32 Q65,42 97,32 L98,50 Q65,60 32,50 Z", "url(#band)", INK, 3)
        + star_row(((44, 44), (58, 47), (72, 47), (86, 44)), 6)
        + shape("M18,50 Q65,68 112,50 Q116,58 108,62 Q65,78 22,62 Q14,58 18,50 Z", "url(#hat)", INK, 4)
    )


def liberty():
    """Her torch."""
    return gradients(flame=("#fffbd0", "#ffc21e", "#f0501a"), copper=("#c8f5e0", "#4ab09a", "#1a5c58")) + symbol(
        shape(
            "M65,-4 Q98,24 90,48 Q84,64 65,64 Q46,64 40,48 Q36,34 50,24 Q50,36 58,36 Q54,12 65,-4 Z",
            "url(#flame)",
            "#8c2404",
            4,
        )
        + shape("M65,26 Q78,40 74,52 Q70,60 65,60 Q58,60 56,52 Q54,40 65,26 Z", "#fff8c0", "none", 0)
        + shape("M30,58 H100 L92,78 H38 Z", "url(#copper)", INK, 4)
        + "".join(f'<path d="M{x},62 v12" stroke="#1a5c58" stroke-width="3"/>' for x in range(40, 96, 9))
        + shape("M48,78 H82 L74,128 H56 Z", "url(#copper)", INK, 4)
        + '<path d="M50,92 H80 M53,108 H77" stroke="#1a5c58" stroke-width="4"/>'
        + shine(44, 66, 6, 3, 0)
    )


def liberty_bell():
    return gradients(metal=("#ffe9a8", "#d0923a", "#6b3a0c")) + symbol(
        rounded(20, 4, 90, 18, 8, "#8a4f1c", INK, 4)
        + rounded(50, 18, 30, 12, 4, "url(#metal)", INK, 3)
        + ball(65, 116, 10, "yellowBall", INK)
        + shape("M40,28 H90 Q98,66 114,96 Q118,106 108,108 H22 Q12,106 16,96 Q32,66 40,28 Z", "url(#metal)", INK, 4)
        + (
            '<path d="M38,44 H92 M22,94 H108" stroke="#fff0c0" stroke-width="4" opacity="0.8"/>'
            '<path d="M74,108 L70,92 L78,80 L70,68 L76,58" fill="none" stroke="#38180a" stroke-width="4.5"'
            ' stroke-linejoin="round"/>'
        )
        + shine(46, 58, 5, 14, 14)
    )


def crest():
    """Stars over stripes, for the wild card."""
    outline = "M65,8 Q90,20 116,16 Q124,78 65,124 Q6,78 14,16 Q40,20 65,8 Z"
    stripes = "".join(
        f'<rect x="{i * 14.5:.1f}" y="44" width="14.5" height="90" fill="{"#d02a3c" if i % 2 else "#fff"}"/>'
        for i in range(9)
    )
    return f'<clipPath id="crest"><path d="{outline}"/></clipPath>' + symbol(
        shape(outline, "#fff", INK, 10)
        + f'<g clip-path="url(#crest)">{stripes}<rect width="130" height="50" fill="#1c3c9c"/>'
        '<path d="M0,50 H130" stroke="url(#gold)" stroke-width="6"/></g>'
        + star_row(((34, 32), (65, 30), (96, 32)), 11)
        + f'<path d="{outline}" fill="none" stroke="url(#gold)" stroke-width="5"/>'
        + shine(36, 64, 5, 16, 14)
    )


def fireworks():
    return (
        symbol(
            "".join(
                f'<g stroke="{color}" stroke-width="6" stroke-linecap="round">'
                + "".join(
                    f'<path d="M{on_circle(x, y, r * 0.35, a, 0)} L{on_circle(x, y, r, a, 0)}"/>'
                    for a in (math.tau * i / 10 for i in range(10))
                )
                + "</g>"
                for x, y, r, color in ((44, 44, 42, "#ff5a6a"), (92, 52, 34, "#ffffff"), (62, 94, 32, "#5a9cff"))
            )
        )
        + f'<path d="{star(44, 44, 13, 4, 4)} {star(92, 52, 11, 3, 4)} {star(62, 94, 11, 3, 4)}" fill="#fff"/>'
    )


# ---- The lawn before the capitol


def flag():
    """Of 300 × 190, in the wind."""
    stripes = "".join(
        f'<path d="M0,{y:.1f} Q75,{y - 16:.1f} 150,{y:.1f} T300,{y:.1f} V{y + 14.8:.1f}'
        f' Q225,{y + 30.8:.1f} 150,{y + 14.8:.1f} T0,{y + 14.8:.1f} Z"'
        f" fill=\"{'#d02a3c' if i % 2 == 0 else '#fff'}\"/>"
        for i in range(13)
        for y in (i * 14.6,)
    )
    dots = star_row([(14 + c * 23 + r % 2 * 11, 8 + r * 16) for r in range(6) for c in range(5)], 7)
    return (
        stripes
        + '<path d="M0,0 Q65,-16 128,-5 V97 Q65,86 0,102 Z" fill="#1c3c9c"/>'
        + dots
        + '<path d="M60,-10 Q90,90 60,190 M200,6 Q230,100 200,200" fill="none" stroke="#14286b" stroke-width="26"'
        ' opacity="0.14"/>'
    )


def flag_at_pole():
    """Of 130 × 170."""
    return (
        rounded(6, 0, 9, 170, 4, "url(#gold)", INK, 2)
        + ball(10, 9, 8, "yellowBall", INK)
        + f'<g transform="translate(15 20) scale(0.37)">{flag()}</g><path d="M15,18 v72" stroke="{INK}"'
        ' stroke-width="2"/>'
    )


def tree(x, y, scale):
    return (
        f'<g transform="translate({x} {y}) scale({scale})">'
        + rounded(-7, 0, 14, 46, 4, "#6b3a14", INK, 4)
        + "".join(
            f'<circle cx="{cx}" cy="{cy}" r="{r}" fill="url(#crown)" stroke="{INK}" stroke-width="4"/>'
            for cx, cy, r in ((-22, -8, 24), (22, -8, 24), (0, -30, 30))
        )
        + "</g>"
    )


def lawn(game):
    """What the bars and the reels leave to see lies at both sides."""
    body = (
        gradients(night=("#0a1440", "#1c3c8c", "#6a5ac0", "#ff9a9a"))
        + '<rect width="1136" height="640" fill="url(#night)"/>'
        + stars(80, 260)
    )
    for x, y, scale in (
        (166, 190, 0.9),
        (972, 200, 0.9),
        (70, 240, 0.7),
        (1070, 230, 0.8),
        (330, 150, 0.8),
        (810, 150, 0.8),
        (568, 170, 1),
    ):
        body += at(x, y, scale, fireworks())
    body += (
        '<path d="M0,410 Q300,370 568,390 T1136,380 V640 H0 Z" fill="#2a6b3a"/>'
        + at(568, 330, 1.9, capitol())
        + at(180, 344, 0.85, capitol())
        + at(956, 344, 0.85, capitol())
    )
    body += '<path d="M0,450 Q300,410 568,440 T1136,420 V640 H0 Z" fill="#4a9a4a"/>'
    return (
        body
        + gradients(crown=("#a8e86a", "#3a9a3a", "#145c2a"))
        + "".join(
            tree(x, y, scale)
            for x, y, scale in (
                (30, 440, 1),
                (140, 440, 1.1),
                (206, 456, 0.8),
                (300, 430, 0.7),
                (836, 430, 0.7),
                (932, 456, 0.8),
                (1000, 440, 1.1),
                (1106, 440, 1),
            )
        )
    )


# ---- A reel of stars and stripes


def banner():
    """Of 160 × 400."""
    stripes = "".join(
        f'<rect x="{i * 22.9:.1f}" width="23" height="400" fill="{"#fff" if i % 2 else "#d02a3c"}"/>' for i in range(7)
    )
    return (
        gradients(field=("#4a7ae0", "#1c3c9c", "#0c1c5c"), shade=("rgba(20,26,60,0)", "rgba(20,26,60,0.35)"))
        + stripes
        + '<rect width="160" height="400" fill="url(#shade)"/><rect width="160" height="116" fill="url(#field)"/>'
        '<path d="M0,116 H160" stroke="url(#gold)" stroke-width="7"/>'
        + at(80, 58, 0.72, crest())
        + star_row([(x, y) for x in (18, 142) for y in (22, 58, 94)], 10)
        + wild_letters(80, 180, 62, 72)
        + '<rect x="3" y="3" width="154" height="394" fill="none" stroke="url(#gold)" stroke-width="6"/>'
    )


def opening(row, part):
    """The reel takes the middle of 212 × 341, and light comes out at its sides."""
    sparks = "".join(
        f'<path d="{star(x, (y + part * 90) % 341, 12, 3, 4)}" fill="#fff"/>'
        for x, y in ((18, 30), (196, 80), (22, 150), (190, 210), (16, 270), (198, 320))
    )
    return (
        f'<ellipse cx="106" cy="170" rx="104" ry="170" fill="url(#glow)" opacity="0.4"/>{sparks}' if part < 1 else ""
    ) + f'<g transform="translate(43 0) scale(0.7875 0.8525)">{spread(banner, row, part)}</g>'


def halo(part):
    """Around a winning cell, which takes the middle of 208 × 196."""
    x, y = 104 + 88 * math.cos(part * math.tau), 98 + 80 * math.sin(part * math.tau)
    return (
        '<filter id="halo"><feGaussianBlur stdDeviation="7"/></filter><rect x="22" y="22" width="164" height="152"'
        ' rx="16" fill="none" stroke="#ffe12e" stroke-width="16" filter="url(#halo)"/>'
        + rounded(22, 22, 164, 152, 14, "none", "#fff", 4)
        + f'<path d="{star(x, y, 18, 4, 4)} {star(208 - x, 196 - y, 18, 4, 4)}" fill="#fff"/>'
    )


def reel_halo(part):
    """Of 159 × 455."""
    return (
        rounded(7, 7, 145, 441, 12, "none", "#fff", 12)
        + rounded(7, 7, 145, 441, 12, "none", "url(#gold)", 8)
        + "".join(
            f'<path d="{star(x, (y + part * 150) % 455, 15, 4, 4)}" fill="#fff"/>'
            for x in (7, 152)
            for y in (20, 170, 320)
        )
    )


def stars_layout():
    """Over a reel that stays wild."""
    words = (
        "# Stars shine on the banner; written by draw_games.py.\nNode\n  size 160 400\n  timeline default\n    duration"
        " 2.4\n    next default\n"
    )
    for i, (x, y) in enumerate(((18, 378), (142, 342), (18, 306), (30, 200), (132, 150), (26, 90), (130, 40))):
        start = 0.2 + i * 0.24
        words += f"""  Sprite
    frame dazevovaziv/spark.png
    position {x} {y}
    opacity 0
    in default
      opacity
        0 0
        {start:.2f} 0
        {start + 0.2:.2f} 255
        {start + 0.5:.2f} 0
      rotation
        0 0
        2.4 180
"""
    return words + "end\n"


def spark():
    return '<circle cx="22" cy="22" r="22" fill="url(#glow)"/>' + f'<path d="{star(22, 22, 20, 4, 4)}" fill="#fff"/>'


COLORS = "#ffffff", "#d02a3c", "#14286b"
GAME = StickyReelsGame(
    "DazEvovaziv",
    "All American",
    COLORS,
    [uncle_sam, animals.eagle, capitol, liberty, liberty_bell],
    zone="dazevovaziv",
    icon_size=(142, 131),
    cell=(138, 131),
    sign_lines=("All", "American"),
    sign_height=90,
    films={
        "Icon1": ("sam/%04d.png", 1, 59),
        "Icon2": ("eagle/%04d.png", 1, 59),
        "Icon3": ("capitol/%04d.png", 1, 59),
        "Icon5": ("bell/%04d.png", 1, 59),
        "Scatter": ("scatter/%04d.png", 1, 59),
    },
    wild=crest,
    scatter=fireworks,
    scene=lawn,
    pictures={
        "dazevovaziv/spark.png": (44, 44, spark),
        "dazevovaziv/flag.png": (130, 170, flag_at_pole),
        "dazevovaziv/wildReelPickerFrame.png": (181, 398, lambda: picker_frame((181, 398), (133, 350), COLORS)),
    }
    | repeated("dazevovaziv/iconGlow/%04d.png", 0, 60, [(208, 196, lambda i=i: halo(i / 12)) for i in range(6)])
    | repeated("dazevovaziv/stickyGlow/%04d.png", 0, 140, [(159, 455, lambda i=i: reel_halo(i / 4)) for i in range(4)])
    | repeated(
        "dazevovaziv/reelGlow/%02d.png",
        1,
        20,
        [(217, 346, lambda i=i: glow((217, 346), (80, 220), "#6ab0ff", i)) for i in range(4)],
    )
    | {"dazevovaziv/wildCard/0/0099.png": (212, 341, lambda: opening(0, 1))},
    sounds=sounds(
        "dazevovaziv",
        button_click=(
            "sfx_Lines_+ sfx_Lines_- sfx_Bet_+ sfx_Bet_- sfx_AutoPlay_+_Button sfx_AutoPlay_-_Button sfx_AutoPlay"
            " sfx_PayTable sfx_PayTable_Close sfx_PayTable_Next sfx_PayTable_Previous sfx_Spin_Button"
        ),
        slots_reel_stop="sfx_Reel_Stops",
        slots_win="sfx_Regular_Win sfx_IconCapitolWin sfx_IconEagleWin sfx_IconUncleSamWin sfx_IconLibertyBellWin",
        slots_scatter="sfx_Scatter_Icon sfx_IconSpecialStop",
        slots_suspense="sfx_Going_Crazy-01",
        Gift_Free_Rounds="sfx_ScatterWelcomeSnd sfx_Scatter_Summary",
        Gift_Level_Up="sfx_Mega_Win",
        DB_sparkle_animation="sfx_Frozen_Wild",
        MoneyFlare="sfx_Expanding_Wild",
        DB_day_blink="sfx_Scatter_-_choose_reel_to_be_wild2",
    ),
    files={"sticky_wild_reel_foreground_animation.ccbi": stars_layout()},
    place=((147, 110, 837, 455), (86, 110, 850, 475)),
    symbol_size=(166, 153),
    mist=178,
    high_rules=["UncleSam", "Eagle", "CapitolHill", "LibretyBell "],
    look={
        "Margins": {"Below": 30, "Above": ByDevice(30, 92)},
        "Anticipation": {
            "Foreground": film("dazevovaziv/reelGlow/%02d.png", speed=30),
            "ForegroundScale": (2.7, 1.57),
            "ForegroundOffset": (10, 0),
        },
        "Foreground": {
            "Film": film("dazevovaziv/iconGlow/%04d.png", speed=16),
            "Size": (208, 196),
            "Anchor": (0.11, 0.1),
        },
    },
    reels={
        "WildReel": "dazevovaziv/wildCard/0/0099.png",
        "WildReelSize": ByDevice((282.2, 455), (282.2, 475)),
        "Expansion": {
            "FramePathFormat": "dazevovaziv/wildCard/%d/%%04d.png",
            "FramesCount": 100,
            "FirstFrame": 0,
            "Repeats": False,
        },
        "ReelFrame": film("dazevovaziv/stickyGlow/%04d.png", speed=1 / 0.09),
        "ReelFrameWidth": 0.95,
        "LinesCoverWildReels": True,
        "PickerFrame": "dazevovaziv/wildReelPickerFrame.png",
        "PickerFrameSize": (226, 498),
        "BetNotice": {
            "Background": "dazevovaziv/bottom_bar_notification_popup_bg.png",
            "Anchor": ByDevice((-0.192, 0), (-0.175, 0)),
        },
        "Logo": {"Tag": 4812, "IsInForeground": True, "TakesTurnsWithHints": True},
        "Sounds": {
            "Frozen": "dazevovaziv_sfx_Frozen_Wild.wav",
            "Expands": "dazevovaziv_sfx_Expanding_Wild.wav",
            "Picking": "dazevovaziv_sfx_Scatter_-_choose_reel_to_be_wild2.wav",
        },
    },
    settings={
        "Game": {"Popup": {"PublishCoupons": {"MultipleInARowShareCouponNameFormat": "RozazaviZurevod%dInARowPublish"}}}
    },
    audio=heard(
        "dazevovaziv_sfx_%s.wav",
        {
            "increase lines": "Lines_+",
            "decrease lines": "Lines_-",
            "increase bet": "Bet_+",
            "decrease bet": "Bet_-",
            "increase autoplay rounds count": "AutoPlay_+_Button",
            "decrease autoplay rounds count": "AutoPlay_-_Button",
            "open pay table": "PayTable",
            "close pay table": "PayTable_Close",
            "pay table's next button": "PayTable_Next",
            "pay table's previous button": "PayTable_Previous",
            "stop reel": "Reel_Stops_%d",
            "going crazy reel": "Going_Crazy-01",
            "regular win": "Regular_Win",
            "mega win": "Mega_Win",
            "multiple in a row win": "",
            "scatter win": "Scatter_Icon",
            "scatter welcome pop-up": "ScatterWelcomeSnd",
            "scatter summary pop-up": "Scatter_Summary",
            "spin button": "Spin_Button",
            "open autoplay panel": "AutoPlay",
            "close autoplay panel": "AutoPlay",
        },
    )
    | {
        "IconsAudio": {
            "CapitolHill": "dazevovaziv_sfx_IconCapitolWin.wav",
            "Eagle": "dazevovaziv_sfx_IconEagleWin.wav",
            "Scatter": "dazevovaziv_sfx_IconSpecialStop.wav",
            "UncleSam": "dazevovaziv_sfx_IconUncleSamWin.wav",
            "LibretyBell ": "dazevovaziv_sfx_IconLibertyBellWin.wav",
        }
    },
    texts={"dazevovaziv_stickyWildBetRestriction": "Your wild reels keep this bet"},
    rules=(
        (
            "WildCard",
            (
                "Stands for every symbol but the fireworks. When it wins, its banner falls over the whole reel, which"
                " stays wild for the next three spins."
            ),
        ),
        (
            "Scatter",
            (
                "Three fireworks on the first, the third and the fifth reel bring eight free spins, and all wins are"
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
        f"dazevovaziv/wildCard/{row}/%04d.png",
        0,
        80,
        [(212, 341, lambda row=row, i=i: opening(row, i / 5)) for i in range(5)],
    )
    GAME.pictures[f"dazevovaziv/wildCard/{row}/0080.png"] = "dazevovaziv/wildCard/0/0099.png"
