"""Beer Festival."""
import math

from classic_kit import film, heard, repeated
from draw import at, ball, rounded, shape, star, symbol, text
from game_files import ByDevice
from motifs import eyes, on_circle, scaled, shine
from sheets import gradients
from sticky_reels import StickyReelsGame, glow, picker_frame, rays, sounds, wild_letters

INK = "#3a1604"


# ---- The symbols, each in a box of 130 × 130


def musician():
    """He plays the accordion."""
    keys = "".join(
        f'<rect x="{103 + i % 2 * 6}" y="{78 + i * 8}" width="8" height="5" rx="2" fill="#fff8dc"/>' for i in range(5)
    )
    folds = "".join(f'<path d="M{40 + i * 9},74 V120" stroke="#5c000c" stroke-width="3"/>' for i in range(6))
    return gradients(
        face=("#ffe6cc", "#f5b98c", "#c87a4a"),
        felt=("#7ad05a", "#2f8a2a", "#0e4a14"),
        bellows=("#ff9a8c", "#d0202a", "#7b0010"),
        box=("#fff0c0", "#e8b04a", "#8a4f14"),
    ) + symbol(
        shape("M12,126 Q14,84 65,82 Q116,84 118,126 Z", "#fffaf0", INK, 4)
        + '<circle cx="65" cy="52" r="34" fill="url(#face)" stroke="#3a1604" stroke-width="4"/>'
        + shape("M20,32 Q65,12 110,32 Q112,40 104,42 Q65,28 26,42 Q18,40 20,32 Z", "url(#felt)", INK, 4)
        + shape("M38,26 Q42,2 65,2 Q88,2 92,26 Q65,16 38,26 Z", "url(#felt)", INK, 4)
        + shape("M84,12 Q96,-8 108,-2 Q104,14 88,22 Z", "#fff", INK, 3)
        + '<path d="M39,25 Q65,15 91,25" fill="none" stroke="#ffd84a" stroke-width="5"/>'
        + eyes((52, 50), (78, 50), radius=5)
        + '<circle cx="65" cy="59" r="7" fill="#f08a6a" stroke="#8a3a1a" stroke-width="2"/>'
        + shape("M65,66 Q48,60 38,72 Q48,80 65,72 Q82,80 92,72 Q82,60 65,66 Z", "#8a4f14", INK, 3)
        + shape("M34,72 L94,72 L100,122 L28,122 Z", "url(#bellows)", INK, 4)
        + folds
        + rounded(8, 70, 28, 56, 7, "url(#box)", INK, 4)
        + rounded(94, 70, 28, 56, 7, "url(#box)", INK, 4)
        + keys
        + "".join(f'<circle cx="{16 + i % 2 * 11}" cy="{82 + i // 2 * 12}" r="3" fill="#8f0010"/>' for i in range(8))
    )


def barrel():
    staves = "".join(
        f'<path d="M{38 + i * 11},14 Q{32 + i * 13},65 {38 + i * 11},118" fill="none" stroke="#6b3a10" stroke-width="3"'
        ' opacity="0.7"/>'
        for i in range(6)
    )
    return gradients(oak=("#f5c27a", "#c27a2c", "#7a4210"), hoop=("#ffffff", "#a8b0bc", "#4a5260")) + symbol(
        shape("M28,14 Q65,4 102,14 Q124,65 102,118 Q65,128 28,118 Q6,65 28,14 Z", "url(#oak)", INK, 4)
        + staves
        + shape(
            "M24,26 Q65,36 106,26 L110,38 Q65,48 20,38 Z M20,92 Q65,102 110,92 L106,106 Q65,116 24,106 Z",
            "url(#hoop)",
            INK,
            3,
        )
        + '<circle cx="65" cy="66" r="20" fill="url(#gold)" stroke="#3a1604" stroke-width="4"/>'
        + text(65, 77, 30, "B", "#7a4210", "#fff0c0", 3)
        + shine(40, 22, 10, 3, 0)
    )


def flag():
    """Blue and white lozenges."""
    lozenges = "".join(
        f'<path d="M{30 + c * 22},{2 + r * 28} l11,14 l-11,14 l-11,-14 Z" fill="#2a8ae0"/>'
        for r in range(4)
        for c in range(5)
    )
    return (
        gradients(pole=("#fff0c0", "#d9963f", "#7a4210"))
        + '<clipPath id="cloth"><path d="M24,18 Q50,6 74,18 Q98,30 122,16 V84 Q98,98 74,86 Q50,74 24,86 Z"/></clipPath>'
        + symbol(
            shape("M24,18 Q50,6 74,18 Q98,30 122,16 V84 Q98,98 74,86 Q50,74 24,86 Z", "#fff", INK, 8)
            + f'<g clip-path="url(#cloth)"><rect width="130" height="130" fill="#fff"/>{lozenges}'
            '<path d="M40,0 Q56,50 40,100 M92,0 Q104,60 92,110" stroke="#0a3070" stroke-width="12" fill="none"'
            ' opacity="0.16"/></g>'
            + rounded(10, 6, 13, 122, 6, "url(#pole)", INK, 4)
            + ball(16, 10, 11, "yellowBall", INK)
        )
    )


def sausage():
    return gradients(skin=("#ffc07a", "#d0652a", "#7a2408")) + symbol(
        '<ellipse cx="65" cy="98" rx="58" ry="20" fill="#fff" stroke="#3a567c" stroke-width="4"/>'
        '<ellipse cx="65" cy="95" rx="42" ry="12" fill="#d5e6f7"/>'
        + shape("M14,62 Q10,44 26,42 Q58,78 104,44 Q122,42 118,62 Q66,112 14,62 Z", "url(#skin)", INK, 4)
        + shape("M22,36 Q20,18 36,18 Q66,48 98,20 Q114,18 112,36 Q66,78 22,36 Z", "url(#skin)", INK, 4)
        + '<path d="M38,34 l10,-6 M56,46 l8,-9 M78,45 l5,-11 M96,33 l2,-10 M34,62 l9,-8 M54,76 l8,-10 M78,76 l5,-12'
        ' M100,60 l1,-12" stroke="#7a2408" stroke-width="5" stroke-linecap="round"/>'
        + shape("M88,92 Q96,80 106,88 Q118,86 114,98 Q104,106 90,102 Z", "url(#yellowBall)", "#a86a00", 3)
        + shine(36, 25, 7, 4, 30)
    )


def pretzel():
    dough = (
        "M65,108 Q14,116 12,62 Q14,20 46,22 Q66,26 66,52 Q66,84 28,104 M65,108 Q116,116 118,62 Q116,20 84,22 Q64,26"
        " 64,52 Q64,84 102,104"
    )
    salt = (
        (20, 50),
        (32, 30),
        (52, 30),
        (80, 30),
        (100, 32),
        (110, 52),
        (108, 82),
        (22, 82),
        (65, 64),
        (48, 88),
        (84, 90),
        (65, 108),
    )
    return symbol(
        f'<g fill="none" stroke-linecap="round"><path d="{dough}" stroke="{INK}" stroke-width="24"/><path d="{dough}"'
        f' stroke="#a8541a" stroke-width="16"/><path d="{dough}" stroke="#e09a4a" stroke-width="8"'
        ' transform="translate(-1 -3)"/></g>'
        + "".join(
            f'<rect x="{x - 3}" y="{y - 3}" width="6" height="6" rx="2" fill="#fff"'
            f' transform="rotate({x * 7} {x} {y})"/>'
            for x, y in salt
        )
    )


def mug(foam=True):
    bubbles = "".join(
        f'<circle cx="{x}" cy="{y}" r="{r}" fill="#fff8c0" opacity="0.8"/>'
        for x, y, r in ((36, 96, 4), (52, 76, 3), (68, 98, 3), (78, 68, 4), (48, 58, 3), (66, 54, 3))
    )
    return gradients(
        beer=("#ffe46a", "#f5a81a", "#b0600a"), glass=("#ffffff", "#bcd8ee"), froth=("#ffffff", "#fff8e4", "#e8d0a0")
    ) + symbol(
        '<path d="M92,48 Q126,44 122,76 Q118,104 92,98" fill="none" stroke="#3a567c" stroke-width="18"'
        ' stroke-linecap="round"/><path d="M92,48 Q126,44 122,76 Q118,104 92,98" fill="none" stroke="#e6f4ff"'
        ' stroke-width="10" stroke-linecap="round"/>'
        + rounded(16, 34, 80, 90, 12, "url(#glass)", "#3a567c", 4)
        + rounded(24, 40, 64, 76, 7, "url(#beer)", "#8a4f14", 2)
        + bubbles
        + '<path d="M42,46 V112 M58,46 V112 M74,46 V112" stroke="#fff" stroke-width="4" opacity="0.35"/>'
        + (
            shape(
                (
                    "M14,44 Q2,26 20,20 Q24,4 44,10 Q58,-4 72,10 Q94,4 96,22 Q112,30 98,46 Q92,54 84,46 Q82,64 74,62"
                    " Q68,60 68,48 Q54,56 44,46 Q28,58 14,44 Z"
                ),
                "url(#froth)",
                "#8a6a3a",
                4,
            )
            if foam
            else ""
        )
        + shine(32, 74, 5, 22, 0)
    )


def chicken():
    return gradients(roast=("#ffd084", "#d9822a", "#8a3a0a"), leaf=("#c8ff7a", "#35b51f", "#0c6a12")) + symbol(
        '<ellipse cx="65" cy="102" rx="60" ry="22" fill="url(#gold)" stroke="#3a1604" stroke-width="4"/>'
        + shape(
            "M12,100 Q4,86 20,84 Q26,72 36,86 Z M118,100 Q126,86 110,84 Q104,72 94,86 Z", "url(#leaf)", "#0b4d0c", 3
        )
        + shape("M22,84 Q16,40 65,34 Q114,40 108,84 Q96,108 65,108 Q34,108 22,84 Z", "url(#roast)", INK, 4)
        + shape(
            "M30,92 Q12,80 22,60 L10,34 Q4,20 16,20 Q20,8 30,18 Q40,18 34,30 L44,54 Q58,74 46,90 Z",
            "url(#roast)",
            INK,
            4,
        )
        + shape(
            "M100,92 Q118,80 108,60 L120,34 Q126,20 114,20 Q110,8 100,18 Q90,18 96,30 L86,54 Q72,74 84,90 Z",
            "url(#roast)",
            INK,
            4,
        )
        + '<path d="M10,33 L33,29 M120,33 L97,29" stroke="#fff" stroke-width="9" stroke-linecap="round"/>'
        + shine(62, 48, 14, 6, 0)
    )


def heart():
    """Of gingerbread, with icing."""
    outline = "M65,118 Q10,82 10,46 Q12,14 40,14 Q58,16 65,32 Q72,16 90,14 Q118,14 120,46 Q120,82 65,118 Z"
    return gradients(bread=("#d98a4a", "#9c4a18", "#5c2408")) + symbol(
        '<path d="M30,16 Q44,-8 65,4 Q86,-8 100,16" fill="none" stroke="#ed1c24" stroke-width="6"/>'
        + shape(outline, "url(#bread)", INK, 5)
        + f'<path d="{outline}" transform="translate(65 63) scale(0.83) translate(-65 -63)" fill="none" stroke="#fff"'
        ' stroke-width="6" stroke-dasharray="1 11" stroke-linecap="round"/>'
        + text(65, 62, 29, "I love", "#ff8cc4", "#fff", 4, "Lobster Two")
        + text(65, 86, 29, "you", "#ff8cc4", "#fff", 4, "Lobster Two")
    )


def hat():
    return gradients(loden=("#8ad86a", "#2f8a3a", "#0c4a1e"), band=("#ffe27a", "#d0202a")) + symbol(
        shape("M86,60 Q92,14 116,4 Q126,26 112,50 Q106,64 94,74 Z", "#fffaf0", INK, 4)
        + '<path d="M94,66 Q104,34 116,12 M100,48 L112,44 M104,36 L116,30 M98,56 L92,44 M102,42 L98,30"'
        ' stroke="#c2904a" stroke-width="3" fill="none"/>'
        + shape("M24,84 Q26,28 50,24 Q62,36 74,26 Q100,28 104,84 Z", "url(#loden)", INK, 4)
        + shape("M23,72 Q64,84 104,72 L106,90 Q64,102 22,90 Z", "#d0202a", INK, 3)
        + '<path d="M23,78 Q64,90 105,78" stroke="#ffd84a" stroke-width="4" fill="none"/>'
        + shape("M4,88 Q20,80 24,86 Q64,102 106,86 Q112,80 126,88 Q124,116 65,118 Q6,116 4,88 Z", "url(#loden)", INK, 4)
        + shape(star(40, 83, 10, 5), "url(#gold)", INK, 2)
        + shine(44, 42, 5, 12, 10)
    )


def tent():
    stripes = "".join(
        shape(f"M65,18 L{14 + i * 14.6:.1f},74 h14.6 Z", "#2a8ae0" if i % 2 else "#fff", "none", 0) for i in range(7)
    )
    walls = "".join(
        f'<rect x="{20 + i * 13}" y="76" width="13" height="42" fill="{"#fff" if i % 2 else "#2a8ae0"}"/>'
        for i in range(7)
    )
    return symbol(
        shape("M64,20 V2 L88,9 L64,16 Z", "url(#red)", INK, 3)
        + shape("M20,76 H111 V120 H20 Z", "#fff", INK, 8)
        + walls
        + shape("M50,120 Q50,84 65,80 Q80,84 80,120 Z", "#5c2408", INK, 3)
        + shape(
            (
                "M65,16 Q74,54 122,74 Q116,88 106,78 Q96,92 86,78 Q76,92 65,78 Q54,92 44,78 Q34,92 24,78 Q14,88 8,74"
                " Q56,54 65,16 Z"
            ),
            "#fff",
            INK,
            5,
        )
        + '<clipPath id="roof"><path d="M65,16 Q74,54 122,74 Q116,88 106,78 Q96,92 86,78 Q76,92 65,78 Q54,92 44,78'
        ' Q34,92 24,78 Q14,88 8,74 Q56,54 65,16 Z"/></clipPath>'
        + f'<g clip-path="url(#roof)">{stripes}'
        + "".join(
            f'<rect x="{14 + i * 14.6:.1f}" y="74" width="14.6" height="20" fill="{"#2a8ae0" if i % 2 else "#fff"}"/>'
            for i in range(7)
        )
        + "</g>"
        + ball(65, 16, 7, "yellowBall", INK)
    )


# ---- The festival ground


def wheel(x, y, radius):
    body = ""
    for i in range(10):
        angle = math.tau * i / 10
        end = f"{on_circle(x, y, radius, angle, 0)}"
        body += f'<path d="M{x},{y} L{end}" stroke="#8a5cc2" stroke-width="5"/>'
    body += f'<circle cx="{x}" cy="{y}" r="{radius}" fill="none" stroke="#b08ae0" stroke-width="8"/>'
    for i in range(10):
        angle = math.tau * i / 10
        gx, gy = x + radius * math.cos(angle), y + radius * math.sin(angle)
        body += f'<circle cx="{gx:.0f}" cy="{gy:.0f}" r="26" fill="url(#glow)" opacity="0.6"/>' + shape(
            f"M{gx - 15:.0f},{gy:.0f} h30 l-5,22 h-20 Z", ("#ff7bb0", "#ffd84a", "#6ad0ff")[i % 3], "#3a1a5c", 3
        )
    return body


def lamps(x1, x2, y, sag, count=9):
    """A string of lights."""
    places = [(x1 + (x2 - x1) * i / count, y + sag * 4 * (i / count) * (1 - i / count)) for i in range(count + 1)]
    return (
        f'<path d="M{x1},{y} Q{(x1 + x2) / 2},{y + 2 * sag} {x2},{y}" fill="none" stroke="#2a1038" stroke-width="3"/>'
        + "".join(
            f'<circle cx="{px:.0f}" cy="{py + 8:.0f}" r="20" fill="url(#glow)"/><circle cx="{px:.0f}" cy="{py + 8:.0f}"'
            ' r="6" fill="url(#bulbOn)"/>'
            for px, py in places
        )
    )


def ground(game):
    """What the bars and the reels leave to see lies at both sides."""
    body = (
        gradients(dusk=("#2a1a6b", "#8a3a8c", "#ff9a5a", "#ffd88a"))
        + '<rect width="1136" height="640" fill="url(#dusk)"/>'
        + wheel(990, 250, 100)
        + wheel(146, 240, 80)
    )
    body += (
        '<path d="M0,400 Q300,360 568,390 T1136,370 V640 H0 Z" fill="#4a7a2a"/>'
        '<path d="M0,450 Q300,420 568,450 T1136,430 V640 H0 Z" fill="#6b9a3a"/>'
    )
    for x, y, scale in (
        (60, 350, 1.1),
        (300, 350, 1.1),
        (840, 350, 1.1),
        (1090, 350, 1.1),
        (166, 366, 1.2),
        (972, 366, 1.2),
    ):
        body += at(x, y, scale, tent())
    body += (
        at(140, 464, 0.6, barrel())
        + at(192, 476, 0.6, barrel())
        + at(1000, 470, 0.65, barrel())
        + at(946, 476, 0.55, mug())
        + at(60, 470, 0.7, barrel())
        + at(1080, 480, 0.7, mug())
    )
    return body + lamps(-40, 300, 150, 24) + lamps(300, 836, 140, 50, 14) + lamps(836, 1176, 150, 24)


# ---- A reel full of beer


def bubbles(turn, low=110, high=400, count=14):
    return "".join(
        f'<circle cx="{16 + i * 53 % 130}" cy="{high - (i * 67 + turn * 60) % max(1, high - low):.0f}"'
        f' r="{3 + i % 3 * 2}" fill="#fff8c0" opacity="0.75"/>'
        for i in range(count)
    )


def glass(level, turn=0):
    """Of 160 × 440, and full to this part."""
    top = 400 - 340 * level
    foam = (
        f'<path d="M4,{top + 24:.0f} Q-2,{top - 8:.0f} 22,{top - 10:.0f} Q34,{top - 34:.0f} 58,{top - 22:.0f}'
        f" Q80,{top - 44:.0f} 104,{top - 22:.0f} Q130,{top - 34:.0f} 138,{top - 10:.0f}"
        f" Q162,{top - 6:.0f} 156,{top + 24:.0f} Q140,{top + 40:.0f} 124,{top + 26:.0f}"
        f" Q112,{top + 52:.0f} 98,{top + 28:.0f} Q76,{top + 40:.0f} 60,{top + 26:.0f}"
        f' Q44,{top + 46:.0f} 30,{top + 26:.0f} Q14,{top + 36:.0f} 4,{top + 24:.0f} Z" fill="url(#froth2)"'
        ' stroke="#8a6a3a" stroke-width="4"/>'
    )
    return (
        gradients(beer2=("#ffe46a", "#f8b42a", "#d07a0e", "#a8560a"), froth2=("#ffffff", "#fff8e4", "#ecd8ac"))
        + f'<rect x="2" y="{top:.0f}" width="156" height="{438 - top:.0f}" fill="url(#beer2)"/>'
        + bubbles(turn, top + 30, 430)
        + f'<path d="M18,{top + 20:.0f} V426" stroke="#fff" stroke-width="9" opacity="0.35" stroke-linecap="round"/>'
        + foam
    )


def wild_reel():
    return (
        '<rect width="160" height="440" fill="#5c2a06"/>'
        + glass(1)
        + wild_letters(80, 166, 74)
        + '<rect x="2" y="2" width="156" height="436" fill="none" stroke="url(#gold)" stroke-width="5"/>'
    )


def pour(part):
    """From the top of the reel."""
    bottom = min(1, part * 2) * 200
    return (
        gradients(beer3=("#ffe46a", "#f5a81a"))
        + (
            f'<path d="M30,0 H50 Q46,{bottom * 0.6:.0f} 47,{bottom:.0f} H33 Q34,{bottom * 0.6:.0f} 30,0 Z"'
            ' fill="url(#beer3)" stroke="#fff0a0" stroke-width="2"/>'
        )
        + "".join(
            f'<circle cx="{40 + math.cos(i * 2.3) * 24:.0f}"'
            f' cy="{bottom - 8 - abs(math.sin(i * 1.7 + part * 9)) * 22:.0f}" r="{3 + i % 2 * 2}" fill="#fff3c0"/>'
            for i in range(7)
        )
    )


def tilting_mug(part):
    """It stands in its cell, which is less than half of the picture, and pours."""
    scale = 0.55 + 0.25 * math.sin(part * math.pi)
    return (
        rays(100, 138, 14, 30, 43 + 8 * part, part * 0.6, opacity=0.7)
        + f'<g transform="translate(100 138) rotate({-28 * math.sin(part * math.tau):.1f}) scale({scale:.3f})'
        f' translate(-65 -65)">{mug()}</g>'
    )


def shine_behind(part):
    return '<ellipse cx="80" cy="80" rx="60" ry="60" fill="url(#glow)"/>' + rays(
        80, 80, 16, 16, 60, part * math.tau / 16, opacity=0.55
    )


def bubble_layout():
    """Over a reel that stays wild."""
    words = (
        "# Bubbles rise in the beer; written by draw_games.py.\nNode\n  size 160 400\n  timeline default\n    duration"
        " 3\n    next default\n"
    )
    for i in range(8):
        x, start = 18 + i * 47 % 126, 0.1 + i * 0.24
        words += f"""  Sprite
    frame diziravazur/bubble.png
    scale {0.5 + i % 3 * 0.25}
    opacity 0
    in default
      position
        0 {x} 10
        {start:.2f} {x} 10
        {start + 0.4:.2f} {x + 6} 120 sineIn
        {start + 1.2:.2f} {x - 5} 350
      opacity
        0 0
        {start:.2f} 0
        {start + 0.1:.2f} 255
        {start + 0.9:.2f} 255
        {start + 1.2:.2f} 0
"""
    return words + "end\n"


def bubble():
    return (
        '<circle cx="16" cy="16" r="13" fill="#fff8c0" fill-opacity="0.5" stroke="#fff" stroke-width="3"/>'
        '<circle cx="11" cy="11" r="4" fill="#fff"/>'
    )


COLORS = "#fff1a8", "#e0a01a", "#6b3a04"
GAME = StickyReelsGame(
    "Diziravazur",
    "Beer Festival",
    COLORS,
    [musician, barrel, flag, sausage, pretzel, mug, chicken, heart, hat],
    zone="diziravazur",
    icon_size=(170, 170),
    cell=(138, 130),
    sign_lines=("Beer", "Festival"),
    sign_height=90,
    films={
        "Icon1": ("AccordionMan/%02d.png", 0, 60),
        "Icon2": ("BeerBarrel/%02d.png", 0, 48),
        "Icon3": ("FestivalFlag/%02d.png", 0, 31),
        "Icon4": ("Sausage/%02d.png", 0, 60),
        "Icon5": ("Pretzel/%02d.png", 0, 60),
        "Icon6": ("BeerMug/%02d.png", 0, 61),
        "Icon7": ("RoastedChicken/%02d.png", 0, 61),
        "Icon8": ("Heart/%02d.png", 0, 61),
        "Icon9": ("BavarianHat/%02d.png", 0, 29),
        "Scatter": ("Scatter/%02d.png", 0, 41),
    },
    wild=mug,
    scatter=tent,
    scene=ground,
    pictures={
        "diziravazur/common/wildReel.png": (160, 440, wild_reel),
        "diziravazur/bubble.png": (32, 32, bubble),
        "diziravazur/common/wildReelFramePicker.png": (163, 480, lambda: picker_frame((163, 480), (141, 400), COLORS)),
    }
    | repeated("diziravazur/wildCard/Pour/%03d.png", 0, 101, [(80, 200, lambda i=i: pour(i / 5)) for i in range(6)])
    | repeated(
        "diziravazur/wildCard/Beer/%03d.png",
        0,
        180,
        [(112, 308, lambda i=i: scaled(0.7, glass(i / 8, i))) for i in range(9)],
    )
    | repeated(
        "diziravazur/wildCard/Icon/%02d.png", 0, 48, [(200, 188, lambda i=i: tilting_mug(i / 7)) for i in range(8)]
    )
    | repeated(
        "diziravazur/winAnimation/%02d.png", 1, 31, [(160, 160, lambda i=i: shine_behind(i / 4)) for i in range(4)]
    )
    | repeated(
        "diziravazur/reelGlow/%02d.png",
        1,
        20,
        [(160, 384, lambda i=i: glow((160, 384), (90, 245), "#ffc21e", i)) for i in range(4)],
    ),
    sounds=sounds(
        "diziravazur",
        button_click=(
            "sfx_Lines_+ sfx_Lines_- sfx_Bet_Plus sfx_Bet_Minus sfx_AutoPlay_+_-_Buttons sfx_AutoPlay sfx_PayTable "
            "sfx_PayTable_Next sfx_PayTable_Prev sfx_PayTable_Close sfx_Spin_Button"
        ),
        slots_win=(
            "sfx_Regular_Win High_Icons_Win_accordion High_Icons_Win_barrel High_Icons_Win_flag med_Icons_Win_sausage "
            "Low_Icons_Win_pretzel med_Icons_Win_mug Low_Icons_Win_chicken Low_Icons_Win_heart med_Icons_Win_hat"
        ),
        slots_scatter="Scatter_Icon_stopped_on_reel Wild_Icon_stopped_on_reel",
        slots_suspense="sfx_Going_Crazy-01",
        Gift_Free_Rounds="sfx_Scatter_Icon sfx_Scatter_Summary",
        Gift_Level_Up="sfx_Mega_Win",
        DB_sparkle_animation="sfx_Frozen_Wild",
        MoneyFlare="sfx_Expanding_Wild",
        DB_day_blink="StickyWildFlashing",
        SB_bellring="StickyWildPicked",
    )
    | {"reel_stop_spin.wav": "slots_reel_stop.wav", "reel_start_spin.wav": "button_click.wav"},
    files={"sticky_wild_reel_foreground_animation.ccbi": bubble_layout()},
    place=((160, 100, 815, 460), (118, 123, 786, 504)),
    symbol_size=ByDevice((200, 200), (210, 210)),
    plays={"all": {"speed": 30}},
    mist=180,
    high_rules=[],
    animations={"WildCard": film("diziravazur/wildCard/Icon/%02d.png", speed=30)},
    look={
        "Margins": {"Below": ByDevice(30, 32), "Above": ByDevice(30, 92)},
        "Anticipation": {
            "Foreground": film("diziravazur/reelGlow/%02d.png", speed=30),
            "ForegroundScale": (1.84, 1.565),
            "ForegroundOffset": (3.5, -5),
        },
        "Background": {
            "Film": film("diziravazur/winAnimation/%02d.png", speed=1 / 0.09),
            "Size": ByDevice((200, 200), (190, 190)),
            "Offset": ByDevice((-1, 0), (-42.75, 0)),
        },
        "MusicOfNormalRounds": ["diziravazur_music_normal_0.mp3", "diziravazur_music_normal_1.mp3"],
        "MusicOfFreeRounds": "diziravazur_music_scatter.mp3",
    },
    reels={
        "WildReel": "diziravazur/common/wildReel.png",
        "WildReelSize": ByDevice((163, 510.6), (157.2, 559.44)),
        "PickerFrame": "diziravazur/common/wildReelFramePicker.png",
        "PickerFrameSize": ByDevice((163, 535), (157.2, 504)),
        "BetNotice": {"CaptionAnchor": (0.5, 0), "CaptionSize": 28},
        "Logo": {"Tag": 4812, "IsInForeground": True},
        "Sounds": {
            "Frozen": "diziravazur_sfx_Frozen_Wild.wav",
            "Expands": "diziravazur_sfx_Expanding_Wild.wav",
            "Picking": "diziravazur_StickyWildFlashing.wav",
            "Picked": "diziravazur_StickyWildPicked.wav",
            "ReelStopsCutEachOther": True,
        },
    },
    audio=heard(
        "diziravazur_%s.wav",
        {
            "increase lines": "sfx_Lines_+",
            "decrease lines": "sfx_Lines_-",
            "increase bet": "sfx_Bet_Plus",
            "decrease bet": "sfx_Bet_Minus",
            "increase autoplay rounds count": "sfx_AutoPlay_+_-_Buttons",
            "decrease autoplay rounds count": "sfx_AutoPlay_+_-_Buttons",
            "open pay table": "sfx_PayTable",
            "close pay table": "sfx_PayTable_Close",
            "pay table's next button": "sfx_PayTable_Next",
            "pay table's previous button": "sfx_PayTable_Prev",
            "going crazy reel": "sfx_Going_Crazy-01",
            "regular win": "sfx_Regular_Win",
            "mega win": "sfx_Mega_Win",
            "multiple in a row win": "",
            "scatter win": "sfx_Scatter_Icon",
            "scatter summary pop-up": "sfx_Scatter_Summary",
            "spin button": "sfx_Spin_Button",
            "open autoplay panel": "sfx_AutoPlay",
        },
    )
    | {
        "sound for stop reel": "slots_reel_stop_%d.wav",
        "IconsAudio": {
            "Man Playing Accordion": "diziravazur_High_Icons_Win_accordion.wav",
            "Beer Barrel": "diziravazur_High_Icons_Win_barrel.wav",
            "Scatter": "diziravazur_Scatter_Icon_stopped_on_reel.wav",
            "Festival Flag": "diziravazur_High_Icons_Win_flag.wav",
            "Sausage": "diziravazur_med_Icons_Win_sausage.wav",
            "Pretzel": "diziravazur_Low_Icons_Win_pretzel.wav",
            "Beer Mug": "diziravazur_med_Icons_Win_mug.wav",
            "Roasted Chicken": "diziravazur_Low_Icons_Win_chicken.wav",
            "Heart": "diziravazur_Low_Icons_Win_heart.wav",
            "Bavarian Hat": "diziravazur_med_Icons_Win_hat.wav",
            "WildCard": "diziravazur_Wild_Icon_stopped_on_reel.wav",
        },
    },
    texts={"diziravazur_stickyWildBetRestriction": "Wild reels keep this bet"},
    rules=(
        (
            "WildCard",
            (
                "Stands for every symbol but the tent. When it wins, it fills its reel with beer, and the reel stays"
                " wild for the next three spins."
            ),
        ),
        (
            "Scatter",
            "Three tents on the first, the third and the fifth reel bring eight free spins, and all wins are doubled.",
        ),
        (
            "WildCard",
            "Before the free spins you stop a frame that runs over the reels: one more reel stays wild in all of them.",
        ),
    ),
)
