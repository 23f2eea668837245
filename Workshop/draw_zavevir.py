#!/usr/bin/env python3
"""Draws the buffalo game: its symbols, sharp, blurred and moving, the machine's front and the buffalo that stands on
a reel (zavevir.png with its property list), and the canyon behind it by day and by night, all into the game's
resource pack."""
import math

from draw import at, ball, rounded, shape, star, symbol, text
from motifs import on_circle
from motifs.animals import buffalo, lion
from motifs.emblems import fire
from sheets import gradient, gradients, render, sheet

PACK = "../Games/zavevir/"
CELL = 160, 133  # of a reel of 160 × 400


# ---- Symbols, each in a box of 130 × 130


def letter(sign, *colors):
    """Carved and painted."""
    name = f"paint{sign}"
    return gradient(name, *colors) + symbol(
        text(65, 102, 116, sign, "#2a1005", "#2a1005", 20) + text(65, 98, 116, sign, f"url(#{name})", "#ffe9b0", 7)
    )


def horseshoe():
    arch = "M30,112 Q0,40 40,18 Q65,4 90,18 Q130,40 100,112 L78,112 Q100,52 78,40 Q65,33 52,40 Q30,52 52,112 Z"
    nails = "".join(
        f'<circle cx="{x}" cy="{y}" r="4" fill="#3a2410"/>'
        for x, y in ((33, 92), (25, 66), (33, 40), (97, 92), (105, 66), (97, 40))
    )
    return gradients(iron=("#ffffff", "#b8c6d8", "#5c6b80")) + symbol(shape(arch, "url(#iron)", "#26303d", 5) + nails)


def sheriff():
    tips = "".join(
        ball(65 + 56 * math.sin(math.tau * i / 6), 66 - 56 * math.cos(math.tau * i / 6), 7, "yellowBall", "#6b3300")
        for i in range(6)
    )
    return symbol(
        tips
        + shape(star(65, 66, 54, 32, 6), "url(#gold)", "#6b3300", 5)
        + f'<path d="{star(65, 66, 36, 21, 6)}" fill="#fff" opacity="0.35"/>'
        + ball(65, 66, 11, "redBall", "#5c000c")
    )


def sunset():
    """The scatter: the canyon's evening sun."""
    rays = shape(star(65, 65, 62, 47, 18), "url(#red)", "#5c000c", 4)
    rocks = "M20,92 H34 V70 H54 V84 H70 V62 H94 V80 H110 V92 Q96,112 65,114 Q34,112 20,92 Z"
    return gradients(evening=("#fff3a0", "#ff9a2e", "#e0341a")) + symbol(
        rays
        + '<circle cx="65" cy="65" r="46" fill="url(#evening)" stroke="#5c000c" stroke-width="4"/>'
        + shape(rocks, "#6b1a14", "#3d0a08", 3)
        + text(65, 62, 25, "FREE", "#fff", "#5c000c", 6)
        + text(65, 88, 25, "SPINS", "url(#gold)", "#3d0a08", 6)
    )


def wheel():
    """What brings the bonus wheel."""
    colors = "#ed1c24", "#ffb21e", "#35b51f", "#2f9ce8"
    sectors = "".join(
        f'<path d="M65,65 L{65 + 50 * math.sin(a):.1f},{65 - 50 * math.cos(a):.1f}'
        f' A50,50 0 0 1 {65 + 50 * math.sin(a + math.tau / 12):.1f},{65 - 50 * math.cos(a + math.tau / 12):.1f} Z" '
        f'fill="{colors[i % 4]}" stroke="#fff0a8" stroke-width="1.5"/>'
        for i, a in ((i, math.tau * i / 12) for i in range(12))
    )
    return symbol(
        '<circle cx="65" cy="65" r="60" fill="url(#gold)" stroke="#5d2a04" stroke-width="4"/>'
        + sectors
        + ball(65, 65, 12, "redBall", "#5c000c")
        + text(65, 108, 33, "BONUS", "url(#gold)", "#3a0a02", 9)
    )


def wild():
    return gradients(night=("#4a7cff", "#1c2fa8", "#080c3d")) + symbol(
        shape(star(65, 65, 62, 44, 12), "url(#gold)", "#6b3300", 4)
        + '<circle cx="65" cy="65" r="42" fill="url(#night)" stroke="#6b3300" stroke-width="4"/>'
        + at(65, 56, 0.52, buffalo())
        + text(65, 108, 38, "WILD", "url(#gold)", "#3a0a02", 9)
    )


SYMBOLS = {
    "ZavevirIcon1": lambda: letter("J", "#c8ff7a", "#35b51f", "#0c6a12"),
    "ZavevirIcon2": lambda: letter("Q", "#ffb0e0", "#d02a8c", "#6b0a4c"),
    "ZavevirIcon3": lambda: letter("K", "#d5fbff", "#2f9ce8", "#0a3f9c"),
    "ZavevirIcon4": lambda: letter("A", "#ffb0a0", "#ed1c24", "#7b0010"),
    "ZavevirIcon5": horseshoe,
    "ZavevirIcon6": sheriff,
    "ZavevirIcon7": fire,
    "ZavevirIcon8": lion,
    "ZavevirIcon9": buffalo,
    "ZavevirWildCard": wild,
    "ZavevirScatter": sunset,
    "ZavevirBonus": wheel,
}
MOVING = (
    "ZavevirIcon6",
    "ZavevirIcon7",
    "ZavevirIcon8",
    "ZavevirIcon9",
    "ZavevirWildCard",
    "ZavevirScatter",
    "ZavevirBonus",
)
FRAMES = 10


def blurred(draw):
    return (
        '<filter id="rush" x="-10%" y="-30%" width="120%" height="160%">'
        f'<feGaussianBlur stdDeviation="1.5 11"/></filter><g filter="url(#rush)">{draw()}</g>'
    )


def moving(draw, frame):
    """The symbol swells before turning beams."""
    turn = math.tau * frame / FRAMES
    size = 0.86 + 0.12 * math.sin(turn / 2) ** 2
    beams = "".join(
        f'<path d="M80,66 L{on_circle(80, 66, (78, 64), a)} L{on_circle(80, 66, (78, 64), a + 0.22)} Z" fill="#ffe27a"'
        ' opacity="0.5"/>'
        for a in (math.tau * i / 12 + turn / 12 for i in range(12))
    )
    return '<ellipse cx="80" cy="66" rx="78" ry="65" fill="url(#glow)"/>' + beams + at(80, 66, size, draw())


def win_frame(frame):
    """Lamps run around a cell."""
    width, height = CELL
    around = [(x, 7) for x in range(12, width - 8, 17)] + [(width - 7, y) for y in range(24, height - 12, 17)]
    around += [(width - x, height - 7) for x, _ in around[:9]] + [(7, height - y) for _, y in around[9:]]
    lamps = "".join(
        f'<circle cx="{x}" cy="{y}" r="{4.5 if (i + frame) % 4 else 7}" '
        f'fill="url(#{"bulbOff" if (i + frame) % 4 else "bulbOn"})"/>'
        for i, (x, y) in enumerate(around)
    )
    return (
        rounded(7, 7, width - 14, height - 14, 14, "none", "#5d2a04", 12)
        + rounded(7, 7, width - 14, height - 14, 14, "none", "url(#gold)", 8)
        + lamps
    )


# ---- The machine


def machine():
    """Its front: a golden rim with lamps around five reels."""
    width, height = 856, 452
    holes = "".join(
        f"M{32 + i * 160},26 h152 a4,4 0 0 1 4,4 v392 a4,4 0 0 1 -4,4 h-152 a4,4 0 0 1 -4,-4 v-392 a4,4 0 0 1 4,-4 Z "
        for i in range(5)
    )
    outer = (
        f"M30,3 H{width - 30} Q{width - 3},3 {width - 3},30"
        f" V{height - 30} Q{width - 3},{height - 3} {width - 30},{height - 3} H30 Q3,{height - 3} 3,{height - 30} V30"
        " Q3,3 30,3 Z "
    )
    lamps = [(x, y) for x in range(28, width - 20, 40) for y in (14, height - 14)]
    lamps += [(x, y) for y in range(54, height - 40, 43) for x in (14, width - 14)]
    return (
        f'<path fill-rule="evenodd" d="{outer}{holes}" fill="url(#gold)" stroke="#4a2003" stroke-width="4"/>'
        + "".join(
            f'<circle cx="{x}" cy="{y}" r="6" fill="url(#bulbOn)" stroke="#7c4413" stroke-width="2"/>' for x, y in lamps
        )
    )


def reels():
    """Behind the symbols."""
    return gradients(strip=("#12062e", "#4a2250", "#6d3346", "#4a2250", "#12062e")) + "".join(
        f'<rect x="{i * 160}" width="160" height="400" fill="url(#strip)"/><path d="M{i * 160 + 12},133 h136'
        f' M{i * 160 + 12},267 h136" stroke="#ffcf8a" stroke-width="2" opacity="0.25"/>'
        for i in range(5)
    )


def bull():
    """As high as a reel; it leans a little to the right."""
    return (
        gradients(plains=("#ffe27a", "#f08a1a", "#a8240a", "#3d0a1c"))
        + '<g transform="translate(52 0)">'
        + rounded(4, 4, 152, 392, 16, "url(#plains)", "url(#gold)", 7)
        + '<circle cx="80" cy="130" r="96" fill="url(#glow)"/>'
        + at(80, 170, 1.22, buffalo())
        + text(80, 330, 62, "WILD", "url(#gold)", "#3a0a02", 12)
        + "</g>"
    )


def gold():
    """Over the buffalo, when it wins."""
    return (
        rounded(6, 6, 148, 388, 16, "#fff3a0", "url(#gold)", 10).replace("/>", ' fill-opacity="0.25"/>')
        + '<ellipse cx="80" cy="180" rx="80" ry="150" fill="url(#glow)"/>'
        + "".join(
            f'<path d="{star(x, y, r, r / 4, 4)}" fill="#fff"/>'
            for x, y, r in ((28, 50, 20), (130, 90, 26), (30, 250, 18), (128, 300, 22), (76, 366, 16))
        )
    )


PICTURES = {
    "zavevir/machine.png": (856, 452, machine),
    "zavevir/reels.png": (800, 400, reels),
    "zavevir/bull/00024.png": (240, 400, bull),
    "zavevir/gold_wild.png": (160, 400, gold),
}
for _name, _draw in SYMBOLS.items():
    PICTURES[f"zavevir/{_name}.png"] = (130, 130, _draw)
    PICTURES[f"zavevir/blurred/{_name}.png"] = (130, 130, lambda draw=_draw: blurred(draw))
for _name in MOVING:
    for _frame in range(FRAMES):
        PICTURES[f"zavevir/moving/{_name[7:]}_{_frame + 1:02}.png"] = (
            160,
            133,
            lambda draw=SYMBOLS[_name], frame=_frame: moving(draw, frame),
        )
for _frame in range(4):
    PICTURES[f"zavevir/frame/{_frame + 1:02}.png"] = (*CELL, lambda frame=_frame: win_frame(frame))


# ---- The canyon


def canyon(colors, rocks, sun, is_night):
    width, height = 1136, 640
    body = gradients(sky=colors) + f'<rect width="{width}" height="{height}" fill="url(#sky)"/>'
    if is_night:
        body += "".join(
            f'<circle cx="{i * 397 % width}" cy="{i * 211 % 330}" r="{1 + i % 3 * 0.7:.1f}" fill="#fff" '
            f'opacity="{0.4 + i % 4 * 0.15:.2f}"/>'
            for i in range(90)
        )
    body += (
        '<circle cx="568" cy="250" r="330" fill="url(#glow)" opacity="0.7"/><circle cx="568" cy="250" r="120"'
        f' fill="{sun}"/>'
    )
    mesas = (
        "M0,330 H90 L110,250 H230 L250,330 H330 L350,380 H{w} V640 H0 Z",
        "M{w},300 H1060 L1040,220 H900 L880,300 H820 L790,390 H0 V640 H{w} Z",
        "M0,450 Q200,400 420,450 T860,440 T{w},460 V640 H0 Z",
        "M0,540 Q284,500 568,540 T{w},530 V640 H0 Z",
    )
    for path, color in zip(mesas, rocks):
        body += f'<path d="{path.format(w=width)}" fill="{color}"/>'
    cactus = (
        "M-9,0 V-120 Q-9,-134 0,-134 Q9,-134 9,-120 V-64 H26 V-92 Q26,-102 33,-102 Q40,-102 40,-92 V-50 H9 V0 Z M-9,-34"
        " H-40 V-80 Q-40,-90 -33,-90 Q-26,-90 -26,-80 V-48 H-9 Z"
    )
    for x, y, size in ((70, 560, 1.5), (1066, 550, 1.3), (1000, 500, 0.7), (150, 500, 0.6)):
        body += f'<path d="{cactus}" transform="translate({x} {y}) scale({size})" fill="{rocks[4]}"/>'
    return width, height, body


def main():
    render(
        *canyon(
            ("#3d1a6b", "#c23a5c", "#ff8a3c", "#ffd76a"),
            ("#a8402e", "#8a2e2a", "#6b1f26", "#47141f", "#2a0a1a"),
            "#fff3a0",
            False,
        ),
        PACK + "zavevir_day.png",
    )
    render(
        *canyon(
            ("#050a2e", "#14246b", "#3a3a9c", "#7a5cc2"),
            ("#2e2a6b", "#241f5c", "#1a154a", "#100c36", "#080524"),
            "#eef6ff",
            True,
        ),
        PACK + "zavevir_night.png",
    )
    sheet(PACK + "zavevir", PICTURES, 2040)


if __name__ == "__main__":
    main()
