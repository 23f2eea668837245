"""Happy Farm."""
import math

from classic_kit import ClassicGame, film, repeated, there_and_back
from draw import at, rounded, shape, star, symbol, text
from game_files import ByDevice
from motifs import eyes, farm, shine
from sheets import gradients

BROWN = "#4a2406"


# ---- Around the reels


def along(width, height, radius, distance):
    """A point of a rounded rectangle's edge around the origin, and the direction there."""
    straight = width - 2 * radius, height - 2 * radius
    corner = math.pi * radius / 2
    distance %= 2 * sum(straight) + 4 * corner
    x, y, angle = -straight[0] / 2, -height / 2, 0
    for side in range(4):
        length = straight[side % 2]
        turn = math.radians(angle)
        if distance <= length:
            return x + distance * math.cos(turn), y + distance * math.sin(turn), angle
        distance -= length
        x, y = x + length * math.cos(turn), y + length * math.sin(turn)
        bend = min(distance, corner) / radius
        centre = x - radius * math.sin(turn), y + radius * math.cos(turn)
        x, y = centre[0] + radius * math.sin(turn + bend), centre[1] - radius * math.cos(turn + bend)
        if distance < corner:
            return x, y, angle + math.degrees(bend)
        distance -= corner
        angle += 90
    return x, y, angle


def chain(part):
    """Runs around a winning cell, in a picture that is a third wider."""
    width, height, radius, links = 158, 146, 20, 40
    length = 2 * (width + height - 4 * radius) + math.tau * radius
    body = ""
    for turned in (1, 0):  # the links that are seen from the side lie below
        for link in range(turned, links, 2):
            x, y, angle = along(width, height, radius, (link + 2 * part) * length / links)
            place = f'transform="translate({x + 108:.1f} {y + 105:.1f}) rotate({angle:.1f})"'
            body += (
                f'<rect x="-9" y="-3.5" width="18" height="7" rx="3.5" fill="#d98a1a" stroke="{BROWN}" stroke-width="2"'
                f" {place}/>"
                if turned
                else (
                    f'<g {place}><ellipse rx="10.5" ry="7.5" fill="none" stroke="{BROWN}" stroke-width="7.5"/>'
                    '<ellipse rx="10.5" ry="7.5" fill="none" stroke="url(#gold)" stroke-width="4.5"/></g>'
                )
            )
    return body


def wheat(x, y, scale, lean):
    grains = "".join(
        f'<ellipse cx="{side * 6}" cy="{-28 - i * 9}" rx="4.5" ry="8" fill="url(#gold)" stroke="#8a4f14"'
        f' stroke-width="1.5" transform="rotate({side * 28} {side * 6} {-28 - i * 9})"/>'
        for i in range(5)
        for side in (-1, 1)
    )
    return (
        f'<g transform="translate({x} {y}) rotate({lean}) scale({scale})"><path d="M0,0 V-74" stroke="#c2902a"'
        f' stroke-width="4"/>{grains}<ellipse cx="0" cy="-80" rx="4.5" ry="9" fill="url(#gold)" stroke="#8a4f14"'
        ' stroke-width="1.5"/></g>'
    )


def hope(part):
    """Sunlight and wheat around a reel that may bring more; the reel takes the middle of 210 × 505."""
    glow, sway = 0.3 + 0.7 * part, 9 * part
    ears = "".join(
        wheat(x, y, 0.8, lean + (sway if x < 105 else -sway))
        for y in range(110, 500, 62)
        for x, lean in ((20, -14), (190, 14))
    )
    return (
        '<filter id="sun"><feGaussianBlur stdDeviation="8"/></filter><rect x="24" y="28" width="162" height="449"'
        f' rx="14" fill="none" stroke="#ffe12e" stroke-width="20" filter="url(#sun)" opacity="{glow:.2f}"/>'
        + rounded(24, 28, 162, 449, 12, "none", "#5d2a04", 9)
        + rounded(24, 28, 162, 449, 12, "none", "url(#gold)", 5)
        + ears
    )


def sunlight():
    """Behind the symbols of that reel, at half its size."""
    return (
        '<linearGradient id="dawn" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#fff3a0"/>'
        '<stop offset="0.5" stop-color="#ffb21e"/><stop offset="1" stop-color="#fff3a0"/></linearGradient>'
        '<rect width="82" height="226" fill="url(#dawn)" opacity="0.55"/>'
    )


# ---- The henhouse


def hen(lifted=False):
    """She sits, or flaps her wings; 200 × 190."""
    wings = (
        shape(
            (
                "M34,92 Q2,66 4,30 Q26,34 38,52 Q34,26 46,18 Q66,44 68,84 Z M166,92 Q198,66 196,30 Q174,34 162,52"
                " Q166,26 154,18 Q134,44 132,84 Z"
            ),
            "url(#plumes)",
            "#6b4a1a",
            4,
        )
        if lifted
        else shape(
            (
                "M44,104 Q18,112 26,142 Q46,158 70,140 Q54,132 44,104 Z M156,104 Q182,112 174,142 Q154,158 130,140"
                " Q146,132 156,104 Z"
            ),
            "url(#plumes)",
            "#6b4a1a",
            4,
        )
    )
    feet = (
        '<path d="M84,164 V182 M74,186 L84,180 L94,186 M116,164 V182 M106,186 L116,180 L126,186" fill="none"'
        ' stroke="#e08e00" stroke-width="6" stroke-linecap="round" stroke-linejoin="round"/>'
        if lifted
        else ""
    )
    body = shape(
        "M100,24 Q138,26 138,66 Q176,92 168,132 Q158,170 100,170 Q42,170 32,132 Q24,92 62,66 Q62,26 100,24 Z",
        "url(#plumes)",
        "#6b4a1a",
        4,
    )
    face = (
        shape("M82,32 Q74,12 88,16 Q92,2 102,12 Q114,0 118,16 Q132,16 120,34 Z", "url(#red)", "#5c000c", 4)
        + eyes((84, 56), (116, 56), radius=8)
        + shape("M84,70 L100,62 L116,70 L100,84 Z", "url(#bill)", "#6b3a04", 4)
        + shape("M94,86 Q88,104 98,104 L100,98 L102,104 Q112,104 106,86 Z", "url(#red)", "#5c000c", 3)
        + '<path d="M78,124 Q86,132 94,124 M106,124 Q114,132 122,124 M92,144 Q100,152 108,144" fill="none"'
        ' stroke="#c2904a" stroke-width="4" stroke-linecap="round"/>'
    )
    return gradients(plumes=("#ffffff", "#fff4dc", "#e8c48a"), bill=("#ffe12e", "#f0961a", "#a85a06")) + symbol(
        feet + (body + wings if not lifted else wings + body) + face + shine(74, 40, 7, 4)
    )


def straw(seed, width, top, height, count):
    """Blades that stick out of the hay."""
    return "".join(
        f'<path d="M{x},{top + height * 0.5:.0f} L{x + (i * 37 % 23 - 11) * 1.5:.0f},{top - 4 + i * 29 % 11}"'
        f' stroke="#{"ffe27a" if i % 2 else "c98a1e"}" stroke-width="3.5" stroke-linecap="round"/>'
        for i, x in enumerate(seed + j * width / count for j in range(count))
    )


def nest():
    """Hay in a wooden box; 200 × 110."""
    return gradients(hay=("#ffe98a", "#f0b42a", "#b8741a"), wood=("#e8a85a", "#b06a28", "#6b3a10")) + symbol(
        straw(18, 168, 20, 30, 22)
        + shape(
            "M12,44 Q20,20 48,26 Q72,12 100,24 Q130,12 152,26 Q182,20 188,44 Q180,66 100,68 Q20,66 12,44 Z",
            "url(#hay)",
            "#7a4a10",
            4,
        )
        + '<path d="M34,40 Q60,50 84,38 M96,46 Q124,54 150,40 M60,54 Q90,60 112,54" fill="none" stroke="#c98a1e"'
        ' stroke-width="3.5" stroke-linecap="round"/>'
        + shape("M8,52 H192 L184,102 H16 Z", "url(#wood)", BROWN, 4)
        + f'<path d="M12,76 H188" stroke="{BROWN}" stroke-width="3" opacity="0.7"/>'
        + "".join(f'<circle cx="{x}" cy="{y}" r="3" fill="{BROWN}"/>' for x in (22, 178) for y in (64, 90))
    )


def egg(mega=False):
    """70 × 86; the best of a step is of gold."""
    fill = ("#fffbd0", "#ffd84a", "#c2780a") if mega else ("#ffffff", "#fff0dc", "#e0b890")
    marks = (
        shape(star(35, 50, 17, 8), "#fff6c0", "#b96a08", 2)
        if mega
        else "".join(
            f'<circle cx="{x}" cy="{y}" r="{r}" fill="#d0986a" opacity="0.6"/>'
            for x, y, r in ((24, 56, 3), (44, 62, 4), (48, 40, 2.5), (32, 70, 2.5))
        )
    )
    return gradients(**{f"shell{mega}": fill}) + symbol(
        shape(
            "M35,5 Q62,20 63,52 Q60,80 35,80 Q10,80 7,52 Q8,20 35,5 Z",
            f"url(#shell{mega})",
            "#7a4303" if mega else "#8a5c34",
            4,
        )
        + marks
        + shine(24, 30, 6, 10, 20)
    )


def henhouse():
    """Boards, a window to the yard and a shelf."""
    boards = "".join(
        f'<rect x="{x}" width="44" height="320" fill="url(#plank{i % 3})" stroke="#5c3210" stroke-width="1.5"/>'
        f'<path d="M{x + 12},{20 + i * 47 % 90} v{60 + i * 31 % 80} M{x + 29},{150 + i * 23 % 60} v70"'
        ' stroke="#7a4a1c" stroke-width="1.2" opacity="0.6"/>'
        for i, x in enumerate(range(0, 568, 44))
    )
    rays = '<path d="M238,20 L330,20 L470,320 H120 Z" fill="#fff6b0" opacity="0.17"/>'
    window = (
        '<g transform="translate(0 32)">'
        + rounded(226, 34, 116, 84, 8, "#8a4f1c", "#4a2406", 3)
        + '<clipPath id="pane"><rect x="234" y="42" width="100" height="68" rx="4"/></clipPath>'
        '<g clip-path="url(#pane)"><rect x="234" y="42" width="100" height="68" fill="#8ad8ff"/><circle cx="312"'
        ' cy="58" r="11" fill="#ffe12e"/><path d="M230,92 Q262,74 290,90 T340,84 V114 H230 Z" fill="#7ac23c"/>'
        '<path d="M230,102 Q276,92 340,102 V114 H230 Z" fill="#5aa82a"/></g><path d="M284,42 V110 M234,76 H334"'
        ' stroke="#8a4f1c" stroke-width="4"/></g>'
    )
    shelf = (
        '<rect y="214" width="568" height="15" fill="#d9964a" stroke="#4a2406" stroke-width="2"/><rect y="229"'
        ' width="568" height="8" fill="#4a2406" opacity="0.35"/>'
    )
    floor = (
        '<path d="M0,278 Q140,262 284,274 T568,268 V320 H0 Z" fill="#e8b03a"/>'
        '<path d="M0,294 Q160,280 300,290 T568,286 V320 H0 Z" fill="#c98a1e"/>'
    )
    blades = "".join(
        f'<path d="M{i * 19 % 568},{284 + i * 7 % 26} l{i * 13 % 14 - 7},-{9 + i % 4 * 2}" stroke="#ffe27a"'
        ' stroke-width="2" stroke-linecap="round"/>'
        for i in range(70)
    )
    return (
        '<g transform="scale(2)">'
        + gradients(plank0=("#c98a4a", "#a8682c"), plank1=("#d0945a", "#b07236"), plank2=("#bc7c3c", "#9c5e26"))
        + boards
        + window
        + rays
        + shelf
        + floor
        + blades
        + '<radialGradient id="edge" cx="0.5" cy="0.45" r="0.75"><stop offset="0.55" stop-color="#2a1004"'
        ' stop-opacity="0"/><stop offset="1" stop-color="#2a1004" stop-opacity="0.55"/></radialGradient>'
        '<rect width="568" height="320" fill="url(#edge)"/></g>'
    )


# ---- For the popup of a mega win


def sheaf():
    """150 × 260."""
    ears = "".join(wheat(75 + 9 * i, 176, 1.45, 11 * i) for i in (-3, 3, -2, 2, -1, 1, 0))
    stalks = "".join(
        f'<path d="M{75 + 9 * i},176 Q{75 + 3 * i},205 {75 + 11 * i},254" fill="none" stroke="#c2902a"'
        ' stroke-width="7"/>'
        for i in range(-3, 4)
    )
    return symbol(
        stalks
        + ears
        + shape("M42,184 Q75,200 108,184 L108,206 Q75,222 42,206 Z", "url(#red)", "#5c000c", 4)
        + shape("M75,198 Q50,176 46,196 Q48,214 75,203 Q102,214 104,196 Q100,176 75,198 Z", "url(#red)", "#5c000c", 3)
    )


def hop(index, name):
    """An animal that hops when it is its turn."""
    start = 0.5 + 0.18 * index
    hops = "".join(
        f"        {start + i * 1.1:.2f} 0 0\n        {start + i * 1.1 + 0.22:.2f} 0 64 sineOut\n       "
        f" {start + i * 1.1 + 0.44:.2f} 0 0 sineIn\n"
        for i in range(4)
    )
    return (
        f"""# An animal of the farm rejoices; written by draw_games.py.
Node
  timeline Default Timeline
    duration 6
  Sprite
    frame vovuzoruva/VovuZoruva{name}.png
    position 0 -320
    scale 1.1
    in Default Timeline
      position
        0 0 -320
        {start - 0.3:.2f} 0 -320
{hops}"""
        + "end\n"
    )


def hint(game, name, words):
    """What three signs bring; 560 × 84."""
    return (
        rounded(4, 8, 552, 68, 34, "#1c5410")
        + rounded(4, 8, 552, 68, 34, "none", "url(#gold)", 4)
        + text(74, 56, 40, "3 ×", "url(#gold)", "#12300a", 7)
        + at(150, 42, 0.62, game.symbols()[name]())
        + text(362, 55, 33, words, "#fff", "#12300a", 7)
    )


# ---- The game

ANIMALS = "Icon6", "Icon7", "Icon9", "Icon8", "Icon10"  # from the left
COLORS = "#ffe27a", "#5cb02a", "#1c5410"
GAME = ClassicGame(
    "VovuZoruva",
    "Happy Farm",
    COLORS,
    [farm.sheep, farm.cow, farm.dog, farm.pig, farm.chicken],
    zone="vovuzoruva",
    icon_size=(206, 173),
    cell=(164, 150),
    letters=5,
    lines="lines/%02d.png",
    reel=(160, 440),
    sign_lines=("Happy", "Farm"),
    sign_height=90,
    films={
        "Icon6": ("iconChicken/%04d.png", 1, 30),
        "Icon7": ("iconPig/%04d.png", 1, 30),
        "Icon8": ("iconDog/%04d.png", 1, 30),
        "Icon9": ("iconCow/%04d.png", 1, 30),
        "Icon10": ("iconSheep/%04d.png", 1, 30),
        "WildCard": ("iconWild/Wild_%04d.png", 1, 20),
        "Bonus": ("iconBonus/Bonus_%04d.png", 1, 20),
        "Scatter": ("iconScatter/Scatter_%04d.png", 1, 20),
    },
    landed={"Bonus": "HiglitedIcons/Bonus_higlited.png", "Scatter": "HiglitedIcons/Scatter_higlited.png"},
    wild=farm.cow,
    scatter=farm.sheep,
    bonus=farm.chicken,
    scene=farm.farmyard,
    pictures=repeated("vovuzoruva/chain/chain_%04d.png", 1, 5, [(216, 210, lambda i=i: chain(i / 5)) for i in range(5)])
    | there_and_back(
        "vovuzoruva/GoingCrazy/GoingCrazy_%04d.png", 1, 5, [(210, 505, lambda i=i: hope(i / 2)) for i in range(3)]
    )
    | {
        "vovuzoruva/goingcrazy_back.png": (82, 226, sunlight),
        "vovuzoruva/hen.png": (200, 190, hen),
        "vovuzoruva/hen_flying.png": (200, 190, lambda: hen(True)),
        "vovuzoruva/nest.png": (200, 110, nest),
        "vovuzoruva/egg.png": (70, 86, egg),
        "vovuzoruva/egg_mega.png": (70, 86, lambda: egg(True)),
        "vovuzoruva/sheaf.png": (150, 260, sheaf),
        "vovuzoruva/hint_scatter.png": (560, 84, lambda: hint(GAME, "Scatter", "win free spins")),
        "vovuzoruva/hint_bonus.png": (560, 84, lambda: hint(GAME, "Bonus", "open the henhouse")),
    },
    backgrounds={"henhouse": henhouse},
    files={f"mega_win_{name}.ccbi": hop(index, name) for index, name in enumerate(ANIMALS)},
    sounds={
        "vovuzoruva_sfx_bonus_popup_Welcome.wav": "Gift_Free_Rounds.wav",
        "vovuzoruva_sfx_bonus_popup_Summary.wav": "Gift_Level_Up.wav",
        "vovuzoruva_sfx_bonus_Chicken_Choose.wav": "button_click.wav",
        "vovuzoruva_sfx_bonus_Chicken_GameOver.wav": "slots_reel_stop.wav",
        "vovuzoruva_sfx_bonus_Chicken_BigWin.wav": "SB_collect.wav",
        "vovuzoruva_sfx_bonus_Chicken_Winning.wav": "coins.wav",
    },
    place=((158, 110, 820, 452), (95, 155, 835, 455)),
    symbol_size=ByDevice((206.4, 172.8), (225, 189)),
    order=["Bonus", "WildCard", "Scatter", *(f"Icon{i}" for i in range(1, 11))],
    plays={"Bonus": {"speed": 25, "pause": 0.5}, "Scatter": {"speed": 25, "repeats": False}},
    high_rules=["Chicken", "Cow", "Dog", "Pig", "Sheep"],
    look={
        "Margins": {"Below": 30, "Above": ByDevice(30, 92)},
        "Bonus": {"Seconds": 2.5},
        "Scatter": {"Seconds": 2},
        "FramesShowWithScatter": True,
        "Anticipation": {
            "Foreground": film("vovuzoruva/GoingCrazy/GoingCrazy_%04d.png"),
            "ForegroundScale": (1.2831326, 1.1187364),
            "Background": "vovuzoruva/goingcrazy_back.png",
            "ShowsOnFollowingReels": True,
        },
        "Lines": {"SymbolsStandStillTogether": True},
        "Foreground": {
            "Film": film("vovuzoruva/chain/chain_%04d.png", speed=30),
            "Size": ByDevice(*((w / 5 / 0.75829387, h / 3 / 0.7172414) for w, h in ((820, 452), (835, 455)))),
        },
        "WinValue": {
            "FontName": "Cooper-Italic.ttf",
            "FontSize": 36,
            "Color": "FFFB00",
            "StrokeColor": "422402",
            "StrokeSize": 2,
            "IsInLastCell": True,
        },
        "WinPopups": {"Mega": 2913},
        "Tablet": {"LogoInfo": 130, "WinField": 120},
    },
    room={"phone": (1215, 640)},
    settings={
        "General": {"BaseConfigurationFileName": "slots_base_configuration.plist"},
        "Game": {
            "InterfaceFileName": "vovuzoruva_{device.type}.ccbi",
            "Popup": {"MegaWin": {"ccbFileName": "vovuzoruva_mega_win.ccbi"}},
        },
    },
    texts={
        "vovuzoruva_scatter_retriggerFormat": "%d more spins!",
        "vovuzoruva_bonus_gameOver": "The end",
        "vovuzoruva_bonus_congrats_calcDesc_regular": "All multipliers × bet",
        "vovuzoruva_bonus_congrats_calcDesc_scatterMult": "All multipliers × bet × free spins",
        "vovuzoruva_bonus_congrats_calcDesc_bonusMult": "All multipliers × bet × bonus",
        "vovuzoruva_bonus_congrats_calcDesc_scatterBonusMult": "All multipliers × bet × bonus × free spins",
        "pick_bonus_title": "The henhouse",
        "pick_bonus_rules": (
            "Pick a hen on each level. All that their eggs multiply is added up, until one of them has none."
        ),
    },
    rules=(
        ("WildCard", "Stands for every symbol but the sheep and the hen on their signs."),
        ("Scatter", "Three sheep signs anywhere bring eight free spins."),
        (
            "Bonus",
            (
                "Three hen signs anywhere lead to the henhouse: pick a hen on each level, and all that their eggs"
                " multiply is added up."
            ),
        ),
    ),
)
