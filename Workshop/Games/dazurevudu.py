"""Dragon Nest: three reels and an egg that may multiply what they win. The game is built in."""
import json
import math

import draw
from draw import at, ball, shape, star, symbol, text
from motifs import shine
from motifs.scenery import stars
from sheets import CONTENT, gradients
from slot_kit import LINE_COLORS, Game, darker, win_line

COLORS = "#b6f5d0", "#1f9a74", "#052a2c"

# ---- Dragons and their treasures, each in a box of 130 × 130


def mirrored(path):
    return f'{path}<g transform="translate(130 0) scale(-1 1)">{path}</g>'


def dragon(name, skin, belly, horns, crest, outline):
    """A head from the front; the crest lies over the brow."""
    wing = shape(
        "M30,56 Q10,40 2,22 Q2,40 10,50 Q-2,52 0,64 Q8,66 14,70 Q4,76 8,88 Q24,88 36,80 Z",
        f"url(#{name}Fin)",
        outline,
        4,
    )
    horn = shape("M44,26 Q42,8 26,0 Q14,-2 18,6 Q26,12 30,34 Z", f"url(#{name}Horn)", outline, 4)
    eye = (
        '<g transform="rotate(12 44 58)"><ellipse cx="44" cy="58" rx="12" ry="10" fill="url(#yellowBall)"'
        ' stroke="#1c1008" stroke-width="3.5"/><ellipse cx="46" cy="58" rx="3.4" ry="8" fill="#14080c"/><circle cx="42"'
        ' cy="54" r="2.6" fill="#fff"/></g>'
        + shape("M28,50 Q40,38 58,52 L56,56 Q42,46 30,56 Z", f"url(#{name}Skin)", outline, 3)
    )
    return gradients(
        **{f"{name}Skin": skin, f"{name}Belly": belly, f"{name}Horn": horns, f"{name}Fin": (skin[1], skin[2])}
    ) + at(
        65,
        67,
        0.92,
        symbol(
            mirrored(wing + horn)
            + shape(
                (
                    "M65,20 Q98,20 102,52 Q104,66 96,78 Q100,92 92,104 Q82,120 65,121 Q48,120 38,104 Q30,92 34,78"
                    " Q26,66 28,52 Q32,20 65,20 Z"
                ),
                f"url(#{name}Skin)",
                outline,
                4,
            )
            + shape("M65,72 Q90,70 94,88 Q94,114 65,117 Q36,114 36,88 Q40,70 65,72 Z", f"url(#{name}Belly)", outline, 3)
            + mirrored(eye + '<ellipse cx="54" cy="84" rx="4.5" ry="3.4" fill="#1c1008" transform="rotate(24 54 84)"/>')
            + '<path d="M44,98 Q65,112 86,98" fill="none" stroke="#1c1008" stroke-width="4" stroke-linecap="round"/>'
            + mirrored(shape("M50,101 L55,112 L60,104 Z", "#fff", "#1c1008", 2))
            + crest
        ),
    )


def spikes(fill, outline):
    return shape(
        (
            "M65,-2 Q74,14 72,34 Q65,40 58,34 Q56,14 65,-2 Z M48,14 Q56,24 56,36 L48,36 Q44,26 48,14 Z M82,14 Q74,24"
            " 74,36 L82,36 Q86,26 82,14 Z"
        ),
        fill,
        outline,
        3,
    )


def orange_dragon():
    tuft = shape(
        "M52,30 Q44,12 56,14 Q58,-2 68,8 Q82,4 76,18 Q88,20 78,32 Q65,24 52,30 Z", "url(#yellowBall)", "#7a2c04", 3
    )
    return dragon(
        "orange", ("#ffd08a", "#f58a2a", "#b8440c"), ("#fff3d0", "#ffc97a"), ("#fff8e0", "#d9b27a"), tuft, "#5c1c04"
    )


def green_dragon():
    return dragon(
        "green",
        ("#c8f58a", "#4cb83a", "#146a2a"),
        ("#f7ffd0", "#b8e07a"),
        ("#f0ead0", "#8a9a5a"),
        spikes("url(#redBall)", "#5c0c10"),
        "#06331a",
    )


def red_dragon():
    return dragon(
        "red",
        ("#ff9a7a", "#dc2a2a", "#7a0a1c"),
        ("#ffe0b0", "#f5a05a"),
        ("#6b5a6a", "#241a2c"),
        spikes("url(#purpleBall)", "#2c0452"),
        "#3a0410",
    )


def golden_dragon():
    crown = shape("M40,34 L34,8 L50,20 L65,-4 L80,20 L96,8 L90,34 Q65,24 40,34 Z", "url(#gold)", "#6b3300", 4) + ball(
        65, 18, 6, "redBall", "#5c000c"
    )
    return dragon(
        "golden", ("#fffbd0", "#ffd23a", "#c2780a"), ("#fffdf0", "#ffe9a0"), ("#ffffff", "#c9d5e8"), crown, "#6b3300"
    )


def ruby():
    return gradients(facets=("#ffd0f0", "#e8388c", "#7a0a4c")) + symbol(
        shape("M40,18 H90 L118,50 L65,118 L12,50 Z", "url(#facets)", "#4a0430", 5)
        + '<path d="M40,18 L46,50 L65,18 L84,50 L90,18 M12,50 H118 M46,50 L65,118 L84,50" fill="none" stroke="#fff"'
        ' stroke-width="3" opacity="0.7"/><path d="M40,18 L12,50 H46 Z M65,18 L46,50 H84 Z" fill="#fff"'
        ' opacity="0.4"/>'
    )


def goblet():
    return symbol(
        shape("M56,74 H74 L78,104 H52 Z", "url(#darkGold)", "#6b3300", 4)
        + shape("M30,118 Q32,100 65,100 Q98,100 100,118 Z", "url(#gold)", "#6b3300", 4)
        + shape("M22,16 H108 Q110,80 65,82 Q20,80 22,16 Z", "url(#gold)", "#6b3300", 5)
        + '<ellipse cx="65" cy="17" rx="43" ry="10" fill="url(#red)" stroke="#6b3300" stroke-width="4"/>'
        + ball(65, 52, 11, "redBall", "#5c000c")
        + ball(38, 46, 7, "greenBall", "#0a3d10")
        + ball(92, 46, 7, "greenBall", "#0a3d10")
        + '<path d="M34,30 Q36,58 48,70" fill="none" stroke="#fff" stroke-width="5" stroke-linecap="round"'
        ' opacity="0.6"/>'
    )


SHELL = "M65,6 Q104,20 108,74 Q108,122 65,124 Q22,122 22,74 Q26,20 65,6 Z"
SHELL_COLORS = gradients(shell=("#e8fff4", "#4ad0a0", "#0c6a5c"), scale=("#7af0c8", "#128a74"))


def scales():
    return "".join(
        f'<path d="M{x - 11},{y} Q{x},{y + 19} {x + 11},{y}" fill="none" stroke="#064a44" stroke-width="3.4"'
        ' opacity="0.55"/>'
        for x, y in (
            (65, 26),
            (50, 44),
            (80, 44),
            (36, 64),
            (65, 64),
            (94, 64),
            (50, 84),
            (80, 84),
            (65, 102),
            (38, 98),
            (92, 98),
        )
    )


def egg():
    return SHELL_COLORS + symbol(shape(SHELL, "url(#shell)", "#04302e", 5) + scales() + shine(45, 40, 7, 15, 24))


def hatchling():
    """The green dragon looks out of its egg."""
    return (
        SHELL_COLORS
        + at(65, 50, 0.86, green_dragon())
        + symbol(
            shape(
                "M18,76 L32,88 L44,74 L58,90 L72,74 L86,90 L98,74 L112,84 Q110,124 65,126 Q20,124 18,76 Z",
                "url(#shell)",
                "#04302e",
                4,
            )
        )
    )


# ---- Eggs that open and close over the symbols in them, and fire


def burst(part):
    """The shell flies apart; at 1 it is gone."""
    if part >= 1:
        return ""
    away, turn = 46 * part, 70 * part
    pieces = "".join(
        f'<g transform="translate({away * x:.1f} {away * y:.1f}) rotate({turn * x:.1f} 65 65)">'
        f'{shape(path, "url(#shell)", "#04302e", 4)}</g>'
        for x, y, path in (
            (-1, -0.8, "M65,6 Q26,20 22,60 L42,52 L52,66 L65,50 Z"),
            (1, -0.8, "M65,6 Q104,20 108,60 L90,52 L80,66 L65,50 Z"),
            (-1, 0.7, "M22,64 L42,56 L52,70 L60,124 Q22,120 22,64 Z"),
            (1, 0.7, "M108,64 L90,56 L80,70 L60,124 Q108,120 108,64 Z"),
        )
    )
    return SHELL_COLORS + (
        f'<g opacity="{1 - part * part:.2f}"><circle cx="65" cy="65" r="{40 + 25 * part:.0f}"'
        f' fill="url(#glow)"/>{pieces}</g>'
    )


def closing(part):
    """Light comes together to an egg."""
    return (
        f'<circle cx="65" cy="65" r="{65 - 20 * part:.0f}" fill="url(#glow)"/>'
        + f'<g opacity="{part:.2f}">{at(65, 65, 0.6 + 0.4 * part, egg())}</g>'
    )


FIRES = {
    "Orange": ("#fff3b0", "#ff9a1e", "#e8440c"),
    "Green": ("#f4ffc0", "#8ce03a", "#1c9a3c"),
    "Red": ("#ffd9a0", "#ff4a2a", "#b00c2c"),
    "Golden": ("#ffffff", "#ffe04a", "#f09a0c"),
}
FLICKER = 5  # drawings of a fire that lasts 16 of them


def tongues(colors, step, width, height, count):
    """Flames from the ground, lower in the middle, so that what burns is seen."""
    body = ""
    for i in range(count):
        middle = (i + 0.5) / count
        tall = (
            height
            * (0.34 + 0.62 * abs(2 * middle - 1) ** 1.5)
            * (0.86 + 0.14 * math.sin(math.tau * (step / FLICKER + i * 0.37)))
        )
        x, half, lean = width * middle, 0.72 * width / count, 5 * math.sin(math.tau * (step / FLICKER + i * 0.61))
        for part, color, opacity in ((1, colors[2], 0.75), (0.72, colors[1], 0.85), (0.42, colors[0], 0.9)):
            high, wide = tall * part, half * (0.4 + 0.6 * part)
            body += (
                f'<path d="M{x - wide:.1f},{height} Q{x - wide:.1f},{height - high * 0.45:.1f}'
                f" {x + lean:.1f},{height - high:.1f} Q{x + wide:.1f},{height - high * 0.4:.1f}"
                f' {x + wide:.1f},{height} Z" fill="{color}" opacity="{opacity}"/>'
            )
    return body


# ---- The machine: 600 × 312 behind its front, 150 for each reel and for the egg


def front():
    """The egg has a golden frame of its own."""
    width, height, holes = 648, 352, ""
    for x in range(3):
        holes += (
            f"M{30 + x * 150},20 h138 a6,6 0 0 1 6,6 v300 a6,6 0 0 1 -6,6 h-138 a6,6 0 0 1 -6,-6 v-300 a6,6 0 0 1"
            " 6,-6 Z "
        )
    nest = (
        "M486,20 h126 a12,12 0 0 1 12,12 v288 a12,12 0 0 1 -12,12 h-126 a12,12 0 0 1 -12,-12 v-288 a12,12 0 0 1"
        " 12,-12 Z "
    )
    outer = (
        f"M26,3 H{width - 26} Q{width - 3},3 {width - 3},26"
        f" V{height - 26} Q{width - 3},{height - 3} {width - 26},{height - 3} H26 Q3,{height - 3} 3,{height - 26} V26"
        " Q3,3 26,3 Z "
    )
    studs = [(x, y) for x in range(36, width - 20, 48) for y in (11, height - 11)] + [
        (x, y) for y in range(52, height - 40, 50) for x in (12, width - 12)
    ]
    return (
        gradients(rim=COLORS)
        + f'<path fill-rule="evenodd" d="{outer}{holes}{nest}" fill="url(#rim)" stroke="#031a1a" stroke-width="5"/>'
        f'<path d="{outer}{holes}" fill="none" stroke="url(#gold)" stroke-width="3.5"/><path d="{nest}" fill="none"'
        ' stroke="url(#gold)" stroke-width="9"/>'
        + "".join(
            f'<path d="{star(x, y, 7, 4, 4)}" fill="url(#yellowBall)" stroke="#6b3300" stroke-width="1.5"/>'
            for x, y in studs
        )
    )


def nest(x, y, scale):
    straw = "".join(
        f'<path d="M{-70 + i * 7},{8 + i * 5 % 17} q{24 + i % 3 * 8},{-16 + i % 4 * 5}'
        f' {56 + i % 5 * 4},{i % 5 * 3 - 4}" fill="none" stroke="{color}" stroke-width="5" stroke-linecap="round"/>'
        for i, color in enumerate(("#6b3f14", "#a86a24", "#e0a84a", "#8a5420") * 4)
        if i < 14
    )
    return (
        f'<g transform="translate({x} {y}) scale({scale})"><ellipse cx="0" cy="22" rx="72" ry="20"'
        f' fill="#3a2008"/>{straw}</g>'
    )


def strips():
    strip = [darker(COLORS[2], part) for part in (0.5, 1, 1.35, 1, 0.5)]
    return (
        gradients(strip=strip, ember=("#180a1c", "#4a1430", "#b0441c"))
        + "".join(
            f'<rect x="{x * 150}" width="150" height="312" fill="url(#strip)"/><path d="M{x * 150 + 12},104 h126'
            f' M{x * 150 + 12},208 h126" stroke="#b6f5d0" stroke-width="2" opacity="0.2"/>'
            for x in range(3)
        )
        + (
            '<rect x="450" width="150" height="312" fill="url(#ember)"/><circle cx="525" cy="190" r="120"'
            ' fill="url(#glow)" opacity="0.5"/>'
        )
        + nest(525, 268, 0.92)
    )


def half_shell(upper):
    """Of the large egg: 130 × 130, and drawn where the whole one has it."""
    edge = "M22,70 L36,58 L50,74 L65,56 L80,74 L94,58 L108,70"
    body = edge + (" Q104,20 65,6 Q26,20 22,70 Z" if upper else " Q110,122 65,124 Q20,122 22,70 Z")
    clip = f'<clipPath id="half{upper}"><path d="{body}"/></clipPath>'
    return SHELL_COLORS + symbol(
        clip + shape(body, "url(#shell)", "#04302e", 5) + f'<g clip-path="url(#half{upper})">{scales()}</g>'
    )


def times(colors):
    """The sign between the reels and the egg."""
    return gradients(**{f"times{colors[1][1:]}": colors}) + symbol(
        f'<circle cx="32" cy="30" r="25" fill="url(#times{colors[1][1:]})" stroke="#3a1a04" stroke-width="4"/>'
        + text(32, 44, 40, "×", "#fff", "#3a1a04", 7)
    )


def question():
    return symbol(
        '<circle cx="26" cy="24" r="20" fill="url(#blue)" stroke="#fff" stroke-width="3"/>'
        + text(26, 35, 30, "?", "#fff", "#0a3070", 5)
    )


def sitting_dragon():
    """Without its head, which moves. It sits beside the machine."""
    plates = "".join(
        f'<path d="M{62 + abs(i - 3) * 3},{74 + i * 30} Q105,{88 + i * 30} {148 - abs(i - 3) * 3},{74 + i * 30}"'
        ' fill="none" stroke="#b0602a" stroke-width="4" opacity="0.7"/>'
        for i in range(8)
    )
    wing = "M46,110 Q16,60 24,4 Q-2,60 4,120 Q14,116 18,140 Q8,170 14,200 Q32,180 52,190 Z"
    return gradients(
        body=("#ff8a6a", "#dc2a2a", "#7a0a1c"), chest=("#ffe0b0", "#f5a05a", "#c86a2c"), wing=("#b82038", "#5c0a20")
    ) + symbol(
        shape(wing, "url(#wing)", "#3a0410", 5)
        + shape(
            "M105,10 Q150,16 158,90 Q184,160 180,262 Q176,298 105,298 Q34,298 30,262 Q26,160 52,90 Q60,16 105,10 Z",
            "url(#body)",
            "#3a0410",
            5,
        )
        + shape(
            "M105,40 Q138,50 142,110 Q160,190 152,260 Q142,286 105,286 Q68,286 58,260 Q50,190 68,110 Q72,50 105,40 Z",
            "url(#chest)",
            "#7a2c10",
            3,
        )
        + plates
        + "".join(
            shape(f"M{x - 36},292 Q{x - 38},262 {x},262 Q{x + 38},262 {x + 36},292 Z", "url(#body)", "#3a0410", 5)
            + "".join(
                shape(f"M{x + toe - 9},290 q0,-17 9,-17 q9,0 9,17 q-9,8 -18,0 Z", "#fff8e0", "#3a0410", 3)
                for toe in (-23, 0, 23)
            )
            for x in (62, 148)
        )
    )


def paw():
    """With its arm; the claws lie on the machine."""
    claws = "".join(
        shape(f"M{x},{y} q14,2 22,14 q-16,4 -26,-2 Z", "#fff8e0", "#3a0410", 3)
        for x, y in ((86, 12), (92, 32), (84, 52))
    )
    return gradients(arm=("#ff9a7a", "#dc2a2a", "#a01424")) + symbol(
        claws
        + shape(
            (
                "M6,82 Q10,30 44,14 Q60,4 76,6 Q96,6 94,20 Q92,26 82,26 Q100,26 100,37 Q98,46 84,45 Q94,48 90,58 Q82,68"
                " 62,64 Q48,66 44,84 Q24,96 6,82 Z"
            ),
            "url(#arm)",
            "#3a0410",
            4,
        )
    )


# ---- The cave


def hoard(x, y, scale):
    """A heap of coins, with the best on top."""
    coins = ""
    for row in range(9):
        half = 26 + row * 17
        for i in range(2 + row * 2):
            place = -half + 2 * half * (i + 0.5 * (row % 2)) / (1 + row * 2)
            coins += (
                f'<ellipse cx="{place:.0f}" cy="{-70 + row * 16 + i * 7 % 5}" rx="19" ry="10" fill="url(#gold)"'
                ' stroke="#7a4303" stroke-width="2.5"/>'
            )
    return (
        f'<g transform="translate({x} {y}) scale({scale})">{coins}'
        + at(-52, -50, 0.62, goblet())
        + at(52, -46, 0.6, draw.crown())
        + at(4, -6, 0.46, ruby())
        + "</g>"
    )


def cave(game):
    body = (
        gradients(night=("#0a2a4c", "#1f7a8c", "#8ce0c0"))
        + '<rect width="1136" height="640" fill="url(#night)"/>'
        + stars(110, 300)
    )
    body += (
        '<circle cx="950" cy="190" r="190" fill="url(#glow)" opacity="0.8"/><circle cx="950" cy="190" r="50"'
        ' fill="#fffbe0"/>'
    )
    for path, color in (
        ("M0,330 L150,170 L260,300 L420,130 L600,320 L760,210 L930,330 L1136,190 V640 H0 Z", "#2a6a80"),
        ("M0,400 L180,290 L360,410 L560,300 L800,420 L980,310 L1136,400 V640 H0 Z", "#1a4c5c"),
    ):
        body += f'<path d="{path}" fill="{color}"/>'
    rock = gradients(rock=("#0c3c40", "#062428", "#021214"))
    body += rock + shape(
        (
            "M0,0 H1136 V110 L1060,70 L1010,130 L930,60 L840,96 L760,40 L640,70 L520,36 L400,84 L300,46 L220,120"
            " L160,64 L90,130 L0,84 Z"
        ),
        "url(#rock)",
        "#021214",
        5,
    )
    body += shape(
        "M0,60 Q120,200 96,330 Q90,430 180,470 L0,640 Z M1136,60 Q1016,200 1040,330 Q1046,430 956,470 L1136,640 Z",
        "url(#rock)",
        "#021214",
        5,
    )
    body += '<path d="M0,470 Q300,430 568,480 T1136,460 V640 H0 Z" fill="#052a2c"/>'
    for x, y, size, color in (
        (134, 300, 1, "#7af0c8"),
        (1004, 290, 1.1, "#c89aff"),
        (112, 220, 0.7, "#c89aff"),
        (1030, 210, 0.7, "#7af0c8"),
    ):
        body += (
            f'<g transform="translate({x} {y}) scale({size})" opacity="0.9">'
            + shape("M-8,40 L-26,0 L-14,-22 L2,4 L10,-34 L26,-6 L16,40 Z", color, "#04302e", 4)
            + "</g>"
        )
    return body + hoard(206, 450, 0.8) + hoard(934, 450, 0.8)


# ---- The game


class DragonNest(Game):
    def symbols(self):
        drawn = [ruby, goblet, draw.crown, orange_dragon, green_dragon, red_dragon, golden_dragon]
        own = {f"Icon{i + 1}": one for i, one in enumerate(drawn)} | {"IconEgg": egg}
        return own | {name: one for name, one in super().symbols().items() if name in ("WildCard", "Scatter")}

    def regular(self):
        return [f"Icon{i}" for i in range(7, 0, -1)]

    def moving(self):
        return ["Icon4", "Icon5", "Icon6", "Icon7"]


PICTURES = {
    "machine": (648, 352, front),
    "reels": (600, 312, strips),
    "reels_free": "dazurevudu/reels.png",
    "egg_top": (130, 130, lambda: half_shell(True)),
    "egg_bottom": (130, 130, lambda: half_shell(False)),
    "question": (52, 52, question),
    "dragon": (190, 310, sitting_dragon),
    "paw": (120, 100, paw),
    "times": (64, 64, lambda: times(("#fff3a0", "#f5a01e", "#a8500a"))),
    "times_gray": (64, 64, lambda: times(("#d0d4dc", "#8a90a0", "#4a5060"))),
    "flames": (150, 150, lambda: tongues(FIRES["Red"], 0, 150, 150, 6)),
}
for _step, _part in enumerate((0.12, 0.4, 0.7, 0.9, 1)):
    PICTURES[f"animations/egg_exploding/{2 * _step + 1:02}"] = (130, 130, lambda part=_part: burst(part))
for _step, _part in enumerate((0.1, 0.4, 0.7, 1)):
    PICTURES[f"animations/egg_combining/{2 * _step + 1:02}"] = (130, 130, lambda part=_part: closing(part))
with open(f"{CONTENT}/Server/SlotMachines/dazurevudu.json") as _machine:
    for _index, _rows in enumerate(json.load(_machine)["Lines"]):
        PICTURES[f"lines/{_index + 1:02}"] = (
            300,
            156,
            lambda rows=_rows, color=LINE_COLORS[_index % 10]: win_line(rows, color, (75, 52)),
        )
for _name, _colors in FIRES.items():
    _fire = f"icon_animations/{_name}DragonFire"
    for _step in range(16):
        PICTURES[f"{_fire}/{3 * _step + 1:02}"] = (
            (130, 130, lambda colors=_colors, step=_step: tongues(colors, step, 130, 130, 5))
            if _step < FLICKER
            else f"dazurevudu/{_fire}/{3 * (_step % FLICKER) + 1:02}.png"
        )

GAME = DragonNest(
    "DazurevUdu",
    "Dragon Nest",
    COLORS,
    [],
    wild=red_dragon,
    scatter=hatchling,
    scene=cave,
    icon=golden_dragon,
    is_built_in=True,
    files={"atlas_descriptor.plist": None},
    pictures={f"dazurevudu/{_name}.png": _picture for _name, _picture in PICTURES.items()},
    rules=(
        (
            "IconEgg",
            (
                "The egg on the last reel multiplies what the others win, up to ten times. Smaller eggs hide wild"
                " dragons and free spins."
            ),
        ),
        ("WildCard", "Stands for every symbol but the free spins."),
        ("Scatter", "Three of them bring eight free spins, and all wins are doubled: the large egg opens each time."),
    ),
)
