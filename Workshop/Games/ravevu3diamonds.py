"""Triple Diamonds."""
import math

from draw import shape, star, symbol
from motifs import sunbeams
from sevens_kit import (
    Sevens,
    bars,
    emblem,
    equalizer,
    equalizer_bar,
    equalizer_layout,
    gem,
    lever_arm,
    lever_ball,
    lever_layout,
    lever_mount,
    seven,
)
from sheets import gradients
from slot_kit import machine, name_on_sign, reels

PINK, BLUE, GREEN, VIOLET = (
    ("pinkGem", "#ffd9ec", "#ff5fa8", "#9c0f5c"),
    ("blueGem", "#e4fbff", "#4ac4ff", "#0a4fb0"),
    ("greenGem", "#e0ffd9", "#3fd06a", "#0a6b2c"),
    ("violetGem", "#f2deff", "#a860ff", "#4a0f9c"),
)


def diamonds():
    return symbol(
        gem(*VIOLET, x=34, y=84, scale=0.56) + gem(*BLUE, x=97, y=84, scale=0.56) + gem(*PINK, x=65, y=50, scale=0.78)
    )


def triple():
    """The best one: three sevens with stones."""
    return symbol(
        seven("sevenLeft", "#c8f4ff", "#2f9ce8", "#0a3f9c", x=40, y=76, scale=0.62)
        + seven("sevenRight", "#c8f4ff", "#2f9ce8", "#0a3f9c", x=92, y=76, scale=0.62)
        + seven("sevenFront", "#ffd9ec", "#ff3f94", "#8c0a4c", x=65, y=63, scale=0.88, studs=True)
    )


def single(*look):
    return lambda: symbol(seven(*look))


def crystal(name, x, y, width, height, lean, light, middle, dark):
    """Grows out of the ground at the place."""
    tip = height * 0.22
    return (
        f'<g transform="rotate({lean} {x} {y})">'
        + gradients(**{name: (light, middle, dark)})
        + shape(
            (
                f"M{x - width / 2},{y} V{y - height + tip} L{x - width * 0.08},{y - height}"
                f" L{x + width / 2},{y - height + tip * 1.2} V{y} Z"
            ),
            f"url(#{name})",
            dark,
            4,
        )
        + (
            f'<path d="M{x - width / 2},{y - height + tip} L{x - width * 0.12},{y - height + tip * 1.5}'
            f' L{x - width * 0.08},{y - height} Z" fill="#fff" opacity="0.55"/>'
            f'<path d="M{x - width * 0.12},{y - height + tip * 1.5} V{y} H{x - width / 2} V{y - height + tip} Z"'
            f' fill="#fff" opacity="0.22"/><path d="M{x - width * 0.12},{y - height + tip * 1.5}'
            f' L{x + width / 2},{y - height + tip * 1.2}" stroke="#fff" stroke-width="3" opacity="0.6"/></g>'
        )
    )


def cave(game):
    """Full of crystals, with a light deep inside."""
    body = (
        gradients(rock=("#2a0638", "#5a0f5c", "#a81e78"))
        + '<rect width="1136" height="640" fill="url(#rock)"/><radialGradient id="inside"><stop offset="0"'
        ' stop-color="#ffd9f2" stop-opacity="0.95"/><stop offset="0.5" stop-color="#ff5fa8" stop-opacity="0.4"/>'
        '<stop offset="1" stop-color="#ff5fa8" stop-opacity="0"/></radialGradient><ellipse cx="568" cy="330" rx="620"'
        ' ry="400" fill="url(#inside)"/>'
    )
    body += sunbeams(568, 320, 900, 22, wide=0.09, color="#fff", opacity=0.09)
    for i, path in enumerate(
        (
            "M0,0 H420 Q330,70 240,60 Q200,150 120,130 Q90,240 0,230 Z",
            "M1136,0 H716 Q806,70 896,60 Q936,150 1016,130 Q1046,240 1136,230 Z",
        )
    ):
        body += f'<path d="{path}" fill="#2a0638"/>'
    body += '<path d="M0,640 V520 Q200,470 420,540 T800,540 Q980,470 1136,520 V640 Z" fill="#3d0a48"/>'
    grown = (
        (36, 560, 70, 250, -10, PINK),
        (104, 580, 62, 190, 8, BLUE),
        (170, 590, 54, 240, -4, VIOLET),
        (232, 600, 48, 140, 12, GREEN),
        (1100, 560, 70, 240, 10, BLUE),
        (1030, 580, 62, 200, -8, PINK),
        (966, 590, 54, 230, 5, GREEN),
        (904, 600, 48, 140, -12, VIOLET),
    )
    body += "".join(
        crystal(f"crystal{x}", x, y, width, height, lean, *stone[1:]) for x, y, width, height, lean, stone in grown
    )
    return body + "".join(
        f'<path d="{star(i * 397 % 1136, 40 + i * 211 % 500, 4 + i * 7 % 9, 1.5, 4)}" fill="#fff"'
        f' opacity="{0.5 + i % 5 * 0.1:.1f}"/>'
        for i in range(44)
    )


# ---- Around the machine

BULBS = [(10 + i * 17.5, 12 + 30 * math.sin(math.pi * (i % 6 + 0.5) / 6)) for i in range(12)]


def garland(lit):
    """Hangs below the top bar: the wire with its dark bulbs, or every other bulb alight."""
    colors = "redBall", "yellowBall", "greenBall", "purpleBall"
    if lit is None:
        return '<path d="M2,4 Q54,64 106,4 Q158,64 210,4" fill="none" stroke="#0c3a1c" stroke-width="4"/>' + "".join(
            f'<circle cx="{x:.0f}" cy="{y:.0f}" r="7" fill="{("#b0404c", "#b89030", "#4a9c40", "#8048b0")[i % 4]}"'
            ' stroke="#1c0a24" stroke-width="2"/>'
            for i, (x, y) in enumerate(BULBS)
        )
    return "".join(
        f'<circle cx="{x:.0f}" cy="{y:.0f}" r="15" fill="url(#glow)"/><circle cx="{x:.0f}" cy="{y:.0f}" r="7"'
        f' fill="url(#{colors[i % 4]})" stroke="#fff6dc" stroke-width="1.5"/>'
        for i, (x, y) in enumerate(BULBS)
        if i % 2 == lit
    )


ZONE = "ravevu3diamonds"
GAME = Sevens(
    "DiamondsJackpot",
    "Triple Diamonds",
    ("#ffc2dc", "#b3125c", "#3d0224"),
    [
        triple,
        single("sevenRed", "#ffb0a0", "#ed1c24", "#7b0010"),
        single("sevenViolet", "#ecd0ff", "#9b34e0", "#43067a"),
        single("sevenBlue", "#d5fbff", "#2f9ce8", "#0a3f9c"),
        lambda: bars(3, "barRed", "#ff7b9b", "#c2104c"),
        lambda: bars(2, "barGreen", "#5cd07a", "#0c6a32"),
        lambda: bars(1, "barBlue", "#5aa8ff", "#123f9c"),
    ],
    zone=ZONE,
    wild=lambda: gem(*BLUE),
    scatter=lambda: gem(*VIOLET),
    jackpot=diamonds,
    landing="DiamondsJackpotWildCard",
    scene=cave,
    icon=diamonds,
    pictures={
        f"{ZONE}/equalizer.png": (120, 150, equalizer),
        f"{ZONE}/equalizer_bar.png": (16, 113, equalizer_bar),
        f"{ZONE}/equalizer_back.png": (8, 10, lambda: '<rect width="8" height="10" fill="#0c0410"/>'),
        f"{ZONE}/garland.png": (212, 56, lambda: garland(None)),
        f"{ZONE}/garland_0.png": (212, 56, lambda: garland(0)),
        f"{ZONE}/garland_1.png": (212, 56, lambda: garland(1)),
    },
    files={
        "lever.ccbi": lever_layout(ZONE, "Trigger Animation"),
        "equalizer.ccbi": equalizer_layout(
            ZONE,
            {
                "Default Timeline": (0.06, 0.22, 3),
                "Equalizer Spin Animation": (0.1, 0.8, 0.9),
                "Equalizer Win Animation": (0.35, 1, 0.7),
                "Equalizer Jackpot Animation": (0.5, 1, 0.45),
                "Equalizer Jackpot Popup Animation": (0.2, 1, 0.45),
            },
        ),
    },
    rules=(
        (
            "WildCardX3",
            (
                "Stands for every symbol but the two below, and multiplies the win by 2 or 3, in free spins also by 10."
                " Three of them pay 50."
            ),
        ),
        ("Scatter", "Three gems anywhere bring eight free spins, and all wins are doubled."),
        ("Cashback", "A part of each bet goes into your own jackpot. This symbol on all three reels pays it out."),
    ),
)
GAME.pictures[f"{ZONE}/emblem.png"] = 180, 190, lambda: emblem(GAME, diamonds)
# The loading screen has a small machine, with larger symbols.
GAME.loading = {
    f"{ZONE}/common/icons/DiamondsJackpot{name}.png": (
        220,
        220,
        lambda draw=draw: f'<g transform="scale({220 / 130:.4f})">{draw()}</g>',
    )
    for name, draw in GAME.symbols().items()
}
# The lever stands beside the reels, too.
GAME.loading |= {
    f"{ZONE}/lever_mount.png": (80, 100, lever_mount),
    f"{ZONE}/lever_arm.png": (20, 130, lever_arm),
    f"{ZONE}/lever_ball.png": (60, 60, lever_ball),
    f"{ZONE}/common/title.png": (480, 90, lambda: name_on_sign(GAME)),
    f"{ZONE}/common/machine.png": (461, 257, lambda: machine(GAME, 3, (135, 205))),
    f"{ZONE}/common/reels.png": (
        405,
        205,
        lambda: f'<g transform="translate(0 -205)">{reels(GAME, False, 3, (135, 615))}</g>',
    ),
}
