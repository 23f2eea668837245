"""Rocket Night: fireworks over the town. The bombs among the symbols bring multiples of the bet."""
import math

from draw import at, rounded, shape, star, symbol, text
from motifs import around, shine
from motifs.east import fan, lantern
from motifs.scenery import stars
from sheets import gradients
from slot_kit import Game, blurred, darker

COLORS = "#ffc06b", "#c2342a", "#2a0c3d"
DARK = "#3a0410"

# ---- What flies and burns, each in a box of 130 × 130


def burst(x, y, radius, colors, rays=14, core=True):
    """Sparks in rings, longer ones between shorter ones."""
    body = f'<circle cx="{x}" cy="{y}" r="{radius * 0.6:.0f}" fill="url(#glow)"/>' if core else ""
    for i in range(rays):
        angle, far = math.tau * i / rays, radius * (1 if i % 2 else 0.74)
        dx, dy, color = math.cos(angle), math.sin(angle), colors[i % len(colors)]
        body += (
            f'<path d="M{x + dx * far * 0.28:.1f},{y + dy * far * 0.28:.1f}'
            f' L{x + dx * far * 0.86:.1f},{y + dy * far * 0.86:.1f}" stroke="{color}"'
            f' stroke-width="{radius * 0.07:.1f}" stroke-linecap="round"/><circle cx="{x + dx * far:.1f}"'
            f' cy="{y + dy * far:.1f}" r="{radius * 0.075:.1f}" fill="#fff" stroke="{color}"'
            f' stroke-width="{radius * 0.05:.1f}"/>'
        )
    return body


def skyrocket(colors=("#ff9a8c", "#e3141e", "#7b0010"), name="cherry"):
    """On its stick, with a burning fuse."""
    stripes = "".join(
        f'<path d="M{44},{62 + i * 18} L{86},{50 + i * 18}" stroke="#ffe27a" stroke-width="7"/>' for i in range(3)
    )
    return gradients(**{name: colors}, wood=("#e8b878", "#8a5420")) + symbol(
        '<g transform="rotate(28 65 65)">'
        + rounded(61, 70, 8, 66, 3, "url(#wood)", "#3a1c06", 3)
        + f'<clipPath id="{name}Case"><path d="M43,42 H87 V104 H43 Z"/></clipPath>'
        + shape("M43,42 H87 V104 H43 Z", f"url(#{name})", DARK, 4)
        + f'<g clip-path="url(#{name}Case)">{stripes}</g>'
        + '<path d="M43,42 H87 V104 H43 Z" fill="none" stroke="#3a0410" stroke-width="4"/>'
        + shape("M34,44 L65,-2 L96,44 Z", "url(#gold)", "#6b3300", 4)
        + '<path d="M52,50 V96" stroke="#fff" stroke-width="5" opacity="0.5" stroke-linecap="round"/></g>'
        + f'<path d="{star(26, 116, 15, 6, 6)}" fill="url(#yellowBall)" stroke="#c2600a" stroke-width="2"/>'
    )


def crackers():
    """Firecrackers on their string."""
    sticks = ""
    for i, (x, y, turn) in enumerate(
        ((34, 36, 58), (88, 40, -58), (32, 68, 62), (94, 72, -62), (38, 100, 56), (86, 104, -56))
    ):
        sticks += (
            f'<g transform="translate({x} {y}) rotate({turn})">'
            + rounded(-11, -24, 22, 46, 4, "url(#red)", DARK, 4)
            + rounded(-11, -24, 22, 9, 3, "url(#gold)", "#6b3300", 3)
            + '<path d="M-4,-10 V16" stroke="#fff" stroke-width="4" opacity="0.45"/></g>'
        )
    return symbol(
        '<path d="M64,4 Q70,40 62,70 T66,126" fill="none" stroke="#5a3a1a" stroke-width="8"/>'
        '<path d="M64,4 Q70,40 62,70 T66,126" fill="none" stroke="#e8c88a" stroke-width="4"/>'
        + sticks
        + f'<path d="{star(64, 10, 14, 6, 6)}" fill="url(#yellowBall)" stroke="#c2600a" stroke-width="2"/>'
    )


def sparkler():
    return symbol(
        '<path d="M24,124 L62,64" stroke="#2c3450" stroke-width="9" stroke-linecap="round"/><path d="M24,124 L62,64"'
        ' stroke="#c9d5e8" stroke-width="4" stroke-linecap="round"/>'
        + burst(74, 48, 50, ("#ffe27a", "#ff9a1e", "#fff6c0"), 18)
        + f'<path d="{star(74, 48, 17, 7, 8)}" fill="#fff"/>'
    )


def fireworks():
    """What the wild card shows."""
    return symbol(
        burst(44, 46, 42, ("#ff7bd0", "#ffc2ee"), 12)
        + burst(88, 82, 40, ("#7ad7ff", "#d5fbff"), 12)
        + burst(96, 28, 26, ("#ffe27a", "#fff6c0"), 10)
    )


def matches():
    """A box of them, for the bonus."""
    sticks = "".join(
        f'<path d="M{40 + i * 13},66 V{30 - i % 2 * 8}" stroke="#5a3a1a" stroke-width="10"/>'
        f'<path d="M{40 + i * 13},66 V{30 - i % 2 * 8}" stroke="#f0d09a" stroke-width="6"/><ellipse cx="{40 + i * 13}"'
        f' cy="{26 - i % 2 * 8}" rx="8" ry="10" fill="url(#redBall)" stroke="#5c000c" stroke-width="3"/>'
        for i in range(5)
    )
    return gradients(box=("#ffe27a", "#f0961a", "#a84a06")) + symbol(
        sticks
        + rounded(24, 56, 84, 66, 7, "url(#box)", "#5c2a04", 4)
        + rounded(24, 106, 84, 14, 4, "#6b3a1a", "#3a1c06", 3)
        + f'<path d="{star(66, 82, 19, 8, 8)}" fill="url(#red)" stroke="#5c000c" stroke-width="3"/>'
    )


def bomb(words="", colors=("#8a94b8", "#2c3350", "#080a1c")):
    """With the multiple that it brings."""
    return gradients(**{f"iron{words[1:]}": colors}) + symbol(
        '<path d="M88,34 Q98,14 114,20" fill="none" stroke="#5a3a1a" stroke-width="9" stroke-linecap="round"/>'
        '<path d="M88,34 Q98,14 114,20" fill="none" stroke="#f0d09a" stroke-width="4" stroke-linecap="round"/>'
        + f'<path d="{star(117, 18, 12, 5, 7)}" fill="url(#yellowBall)" stroke="#c2600a" stroke-width="2"/>'
        f'<circle cx="60" cy="74" r="50" fill="url(#iron{words[1:]})" stroke="#04040c" stroke-width="5"/>'
        f'<rect x="72" y="22" width="26" height="22" rx="4" transform="rotate(38 85 33)" fill="url(#iron{words[1:]})"'
        ' stroke="#04040c" stroke-width="4"/>'
        + shine(40, 50, 14, 8)
        + (text(60, 92, 46 if len(words) < 3 else 38, words, "url(#gold)", "#3a0a02", 9) if words else "")
    )


def explosion(part):
    """From the first flash to the last smoke."""
    smoke = "".join(
        f'<circle cx="{x:.1f}" cy="{y:.1f}"'
        f' r="{10 + 13 * part:.1f}" fill="#6b5a70" opacity="{0.75 * (1 - part):.2f}"/>'
        for x, y in around(65, 65, (18 + 34 * part, 18 + 30 * part), 8)
    )
    fire = max(0, 1 - 1.5 * part)
    return smoke + (
        f'<g opacity="{min(1, fire + 0.15):.2f}">'
        f'<path d="{star(65, 65, 22 + 42 * min(1, 2.4 * part), 12 + 22 * min(1, 2.4 * part), 12)}" fill="#ff6a1e"/>'
        f'<path d="{star(65, 65, 14 + 30 * min(1, 2.4 * part), 8 + 16 * min(1, 2.4 * part), 12)}" fill="#ffe27a"/></g>'
        f'<circle cx="65" cy="65" r="{60 * fire:.0f}" fill="url(#glow)"/>'
    )


# ---- The machine: one window for five reels that stand close together


def front():
    width, height = 800, 452
    window = "M34,26 H766 a8,8 0 0 1 8,8 v384 a8,8 0 0 1 -8,8 H34 a8,8 0 0 1 -8,-8 v-384 a8,8 0 0 1 8,-8 Z "
    outer = (
        f"M34,3 H{width - 34} Q{width - 3},3 {width - 3},34"
        f" V{height - 34} Q{width - 3},{height - 3} {width - 34},{height - 3} H34 Q3,{height - 3} 3,{height - 34} V34"
        " Q3,3 34,3 Z "
    )
    crackling = [(x, y) for x in range(46, width - 30, 59) for y in (14, height - 14)] + [
        (x, y) for y in range(72, height - 50, 61) for x in (14, width - 14)
    ]
    return (
        gradients(rim=COLORS)
        + (
            f'<path fill-rule="evenodd" d="{outer}{window}" fill="url(#rim)" stroke="#1c0418" stroke-width="6"/>'
            f'<path d="{outer}{window}" fill="none" stroke="url(#gold)" stroke-width="4"/>'
        )
        + "".join(
            f'<path d="{star(x, y, 10, 4.5, 8)}" fill="url(#yellowBall)" stroke="#8c3a04" stroke-width="1.5"/>'
            for x, y in crackling
        )
    )


def strips():
    dark = [darker(COLORS[2], part) for part in (0.6, 1.1, 1.5, 1.1, 0.6)]
    return (
        gradients(strip=dark)
        + '<rect width="748" height="400" fill="url(#strip)"/>'
        + "".join(
            f'<path d="M{12 + i * 146.8 + 139:.0f},14 V386" stroke="#ffc06b" stroke-width="2.5" opacity="0.3"/>'
            for i in range(4)
        )
        + '<path d="M20,133 H728 M20,267 H728" stroke="#ffc06b" stroke-width="2" opacity="0.16"/>'
    )


# ---- The town


def roofs(y, color, edge, seed):
    """Houses with bent roofs, some with light in their windows."""
    body, x, i = f'<rect y="{y - 60}" width="1136" height="{700 - y}" fill="{color}"/>', -40, seed
    while x < 1150:
        width, height = 90 + i * 37 % 60, 70 + i * 53 % 80
        top = y - height
        body += f'<rect x="{x}" y="{top}" width="{width}" height="{640 - top}" fill="{color}"/>'
        body += shape(
            (
                f"M{x - 16},{top + 8} Q{x + 10},{top} {x + 18},{top - 26} H{x + width - 18}"
                f" Q{x + width - 10},{top} {x + width + 16},{top + 8} Z"
            ),
            edge,
            "#10041c",
            3,
        )
        for column in range(2):
            if (i + column) % 3:
                body += rounded(x + 18 + column * (width - 54), top + 24, 18, 24, 3, "#ffd06b", "#10041c", 2)
        x, i = x + width + 6, i + 1
    return body


def town(game):
    body = (
        gradients(night=("#0a0630", "#3a1468", "#a83a6b"))
        + '<rect width="1136" height="640" fill="url(#night)"/>'
        + stars(120, 330)
    )
    for x, y, radius, colors in (
        (196, 150, 90, ("#ff7bd0", "#ffc2ee")),
        (950, 140, 96, ("#7ad7ff", "#d5fbff")),
        (560, 110, 60, ("#ffe27a", "#fff6c0")),
        (300, 270, 46, ("#8cf04a", "#dcffa0")),
        (860, 286, 50, ("#ff9a5a", "#ffe0b0")),
    ):
        body += burst(x, y, radius, colors, 20)
    body += roofs(430, "#2c1250", "#5c2480", 1) + roofs(520, "#1a0838", "#8f1c3a", 4)
    body += (
        '<path d="M60,250 Q200,340 330,300 M1076,250 Q936,340 806,300" fill="none" stroke="#10041c" stroke-width="4"/>'
    )
    for x, y, size in ((150, 330, 0.7), (240, 352, 0.5), (986, 330, 0.7), (890, 352, 0.5)):
        body += at(x, y, size, lantern())
    return body


# ---- The bonus


def match():
    """Its head is where it burns, to the upper right."""
    return gradients(stick=("#ffe9c0", "#c9924a")) + symbol(
        '<g transform="rotate(-16 75 40)">'
        + rounded(8, 36, 122, 11, 4, "url(#stick)", "#5a3a1a", 3)
        + '<ellipse cx="132" cy="41" rx="14" ry="10" fill="url(#redBall)" stroke="#5c000c" stroke-width="3.5"/></g>'
    )


def flame():
    return (
        gradients(hot=("#ff6a1e", "#ff9a1e", "#ffd04a"), core=("#ffe27a", "#ffffff"))
        + '<ellipse cx="32" cy="60" rx="32" ry="40" fill="url(#glow)" opacity="0.8"/>'
        + shape("M32,4 Q58,44 50,70 Q44,90 32,90 Q20,90 14,70 Q6,44 32,4 Z", "url(#hot)", "#c2340a", 2)
        + '<path d="M32,34 Q46,60 42,74 Q38,84 32,84 Q26,84 22,74 Q18,60 32,34 Z" fill="url(#core)"/>'
    )


def smoke():
    return "".join(
        f'<circle cx="{x}" cy="{y}" r="{r}" fill="#b8a8c0" opacity="0.6"/>'
        for x, y, r in ((32, 70, 12), (24, 50, 14), (38, 34, 16), (28, 16, 13))
    )


def big_rocket(name, colors):
    """It stands in a bottle; the fuse hangs down."""
    stripes = "".join(
        f'<path d="M8,{70 + i * 24} L82,{46 + i * 24}" stroke="#ffe27a" stroke-width="10"/>' for i in range(4)
    )
    return gradients(
        **{name: colors}, wood=("#e8b878", "#8a5420"), glass=("rgba(190,255,220,0.85)", "rgba(40,140,100,0.8)")
    ) + symbol(
        rounded(41, 100, 8, 84, 3, "url(#wood)", "#3a1c06", 3)
        + f'<clipPath id="{name}Hull"><path d="M22,46 H68 V128 H22 Z"/></clipPath>'
        + shape("M22,46 H68 V128 H22 Z", f"url(#{name})", DARK, 4)
        + f'<g clip-path="url(#{name}Hull)">{stripes}</g><path d="M22,46 H68 V128 H22 Z" fill="none" stroke="{DARK}"'
        ' stroke-width="4"/>'
        + shape("M12,48 L45,2 L78,48 Z", "url(#gold)", "#6b3300", 4)
        + '<path d="M31,56 V118" stroke="#fff" stroke-width="5" opacity="0.45" stroke-linecap="round"/>'
        + '<path d="M60,128 Q66,142 58,152" fill="none" stroke="#f0d09a" stroke-width="5" stroke-linecap="round"/>'
    )


def bottle():
    return gradients(glass=("#c8ffe0", "#2a9c70")) + symbol(
        shape(
            "M34,4 H56 V34 Q72,46 72,64 V92 Q72,98 66,98 H24 Q18,98 18,92 V64 Q18,46 34,34 Z",
            "url(#glass)",
            "#04301c",
            4,
        ).replace("/>", ' fill-opacity="0.8"/>')
        + '<path d="M28,60 V86" stroke="#fff" stroke-width="5" opacity="0.6" stroke-linecap="round"/>'
    )


ROCKETS = {
    1: (("#ff9a8c", "#e3141e", "#7b0010"), ("#ff7bd0", "#ffc2ee")),
    2: (("#d5fbff", "#2f9ce8", "#0a3f9c"), ("#7ad7ff", "#d5fbff")),
    3: (("#dcffa0", "#35b51f", "#0c6a12"), ("#ffe27a", "#8cf04a")),
}


def rocket_layout(color):
    return f"""# A rocket in its bottle: it shoots off and shows the prize; written by draw_games.py.
Node
  size 90 190
  timeline Boom Timeline
    duration 2.6
  Sprite
    frame ravaravo/bonus/rocket_{color}.png
    position 45 95
    in Boom Timeline
      position
        0 45 95
        0.1 42 95
        0.2 48 95
        0.3 43 95
        0.4 45 95
        0.62 45 250 in 2
      visible
        0 yes
        0.62 no
  Sprite
    frame ravaravo/bonus/bottle.png
    position 45 34
    in Boom Timeline
      opacity
        0 255
        2 255
        2.6 0
  Sprite
    frame ravaravo/bonus/burst_{color}.png
    position 45 250
    visible no
    in Boom Timeline
      visible
        0 no
        0.6 yes
      scale
        0.6 0.1
        1 1.3 out 3
        2.6 1.5
      opacity
        0.6 255
        1.8 255
        2.6 0
  Label 1
    font Fonts/LeagueSpartan-ExtraBold.otf
    fontSize 52
    fillColor 255 236 150
    strokeSize 5
    strokeColor 91 12 40
    anchor 0.5 0.5
    position 45 250
    visible no
    in Boom Timeline
      visible
        0 no
        0.9 yes
      scale
        0.9 0.2
        1.2 1 backOut 2
      opacity
        0.9 255
        2.2 255
        2.6 0
end
"""


BOMBS = {
    2: ("#8a94b8", "#2c3350", "#080a1c"),
    3: ("#8cd0a0", "#1a6a3c", "#04240f"),
    5: ("#7ab8ff", "#1c4aa8", "#06143c"),
    10: ("#ffb0a0", "#c2141e", "#4a0008"),
}


def value_layout():
    """Each kind of bomb has its timeline, which ends when the bomb is seen again."""
    names = [f"Bomb{value}" for value in BOMBS]
    return (
        "# What a bomb multiplies the bet by; written by draw_games.py.\nNode\n  size 200 200\n"
        + "".join(f"  timeline {name}\n    duration 1.1\n" for name in names)
        + "  Node 1\n    size 200 200\n    Label 2\n      font Fonts/LeagueSpartan-ExtraBold.otf\n      fontSize 54\n  "
        "    fillColor 255 236 120\n      strokeSize 6\n      strokeColor 91 12 20\n      anchor 0.5 0.5\n     "
        " position 100 100\n      visible no\n"
        + "".join(
            f"      in {name}\n        visible\n          0 no\n          0.3 yes\n          1.1 no\n        scale\n   "
            "       0.3 0.2\n          0.6 1.25 backOut 2\n          1.1 1\n"
            for name in names
        )
        + "end\n"
    )


PICTURES = {
    "machine": (800, 452, front),
    "reels": (748, 400, strips),
    "reels_free": "ravaravo/reels.png",
    "TotalBetMultiplier": (130, 130, bomb),
    "blurred/TotalBetMultiplier": (65, 65, lambda: blurred(bomb)),
    "bonus/match": (160, 80, match),
    "bonus/flame": (64, 100, flame),
    "bonus/smoke": (64, 90, smoke),
    "bonus/bottle": (90, 104, bottle),
}
for _value, _colors in BOMBS.items():
    PICTURES[f"Bomb{_value}"] = (130, 130, lambda value=_value, colors=_colors: bomb(f"X{value}", colors))
for _color, (_hull, _sparks) in ROCKETS.items():
    PICTURES[f"bonus/rocket_{_color}"] = (90, 190, lambda color=_color, hull=_hull: big_rocket(f"hull{color}", hull))
    PICTURES[f"bonus/burst_{_color}"] = (150, 150, lambda sparks=_sparks: burst(75, 75, 70, sparks, 18))
for _step in range(8):  # of 16 frames
    PICTURES[f"explosion/{2 * _step + 1:02}"] = (130, 130, lambda part=_step / 7.5: explosion(part))

GAME = Game(
    "RavaRavo",
    "Rocket Night",
    COLORS,
    [skyrocket, lantern, crackers, sparkler, fan],
    wild=fireworks,
    scatter=lantern,
    bonus=matches,
    scene=town,
    icon=skyrocket,
    pictures={f"ravaravo/{_name}.png": _picture for _name, _picture in PICTURES.items()},
    files={f"bonus_rocket_{color}.ccbi": rocket_layout(color) for color in ROCKETS}
    | {"multiplier_value_animation.ccbi": value_layout()},
    sounds={f"ravaravo_sfx_Bomb_Bomb{value}_explodes.wav": "firework_bang.wav" for value in BOMBS}
    | {f"ravaravo_sfx_Bomb_{value}_lands.wav": "slots_scatter.wav" for value in BOMBS},
    rules=(
        (
            "WildCard",
            (
                "Stands for every symbol but the lantern, the matches and the bombs. Three bombs anywhere explode, and"
                " each pays its multiple of the total bet."
            ),
        ),
        ("Scatter", "Three lanterns anywhere bring eight free spins, and all wins are doubled."),
        (
            "Bonus",
            "Three boxes of matches anywhere lead to the fireworks: light the rockets as long as there are matches.",
        ),
    ),
)
