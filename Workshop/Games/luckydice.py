"""Lucky Dice."""

from draw import at, rounded, shape, star, symbol, text
from draw_bonus_dice import cube
from motifs import eyes
from motifs.treasures import clover, horseshoe
from sheets import gradients
from slot_kit import PlainGame


# ---- What brings luck


def lucky_cat():
    return gradients(fur=("#ffffff", "#fff4e6", "#e0c2a0"), bib=("#ff7b6b", "#d0141e", "#7b0010")) + symbol(
        shape("M100,58 Q96,22 108,10 Q124,8 122,26 Q124,56 112,76 Z", "url(#fur)", "#5c2a10", 4)
        + shape("M24,126 Q16,92 40,84 H90 Q114,92 106,126 Z", "url(#fur)", "#5c2a10", 4)
        + shape(
            "M18,14 Q40,14 48,26 H82 Q90,14 112,14 Q114,34 106,46 Q112,84 65,88 Q18,84 24,46 Q16,34 18,14 Z",
            "url(#fur)",
            "#5c2a10",
            4,
        )
        + '<path d="M26,22 L32,38 L42,28 Z M104,22 L98,38 L88,28 Z" fill="#ff8a8a"/>'
        + eyes((47, 50), (83, 50), radius=6)
        + shape("M59,60 H71 L65,67 Z", "#ff6a7a", "#7a1c28", 2)
        + '<path d="M65,67 Q65,76 56,75 M65,67 Q65,76 74,75 M36,62 L16,58 M36,68 L17,71 M94,62 L114,58 M94,68 L113,71"'
        ' fill="none" stroke="#5c2a10" stroke-width="3" stroke-linecap="round"/>'
        + shape("M36,84 Q65,100 94,84 L94,94 Q65,110 36,94 Z", "url(#bib)", "#4a0008", 3)
        + '<circle cx="65" cy="108" r="14" fill="url(#gold)" stroke="#6b3300" stroke-width="4"/>'
        '<path d="M53,106 H77 M65,112 V120" stroke="#6b3300" stroke-width="3"/>'
    )


def chips():
    def stack(x, y, color, count):
        return (
            "".join(
                f'<ellipse cx="{x}" cy="{y - 11 * i}" rx="34" ry="15" fill="{color}" stroke="#2a0a1e"'
                f' stroke-width="4"/><path d="M{x - 34},{y - 11 * i} a34,15 0 0 0 68,0" fill="none" stroke="#fff"'
                ' stroke-width="5" stroke-dasharray="12 13"/>'
                for i in range(count)
            )
            + f'<ellipse cx="{x}" cy="{y - 11 * (count - 1)}" rx="20" ry="8" fill="none" stroke="#fff"'
            ' stroke-width="4"/>'
        )

    return symbol(stack(46, 84, "#2a8cf0", 6) + stack(88, 96, "#e3141e", 5) + stack(52, 108, "#35b51f", 3))


def cards():
    def card(turn, sign, color):
        return (
            f'<g transform="rotate({turn} 65 118)">'
            + rounded(32, 10, 66, 96, 9, "#fffdf6", "#2a1030", 4)
            + text(46, 36, 22, "A", color, color, 1)
            + f'<g transform="translate(65 66)"><path d="{sign}" fill="{color}"/></g></g>'
        )

    heart = "M0,26 Q-26,6 -22,-10 Q-12,-26 0,-10 Q12,-26 22,-10 Q26,6 0,26 Z"
    spade = "M0,-26 Q26,-4 22,10 Q12,22 3,12 L9,27 H-9 L-3,12 Q-12,22 -22,10 Q-26,-4 0,-26 Z"
    return symbol(card(-17, spade, "#1c1430") + card(15, heart, "#e3141e"))


def dice():
    return symbol(
        f'<g transform="translate(-8 38)">{cube(100, 58, (28, -20, -8), (5, 4, 1))}</g>'
        f'<g transform="translate(40 -6)">{cube(100, 54, (30, 24, 14), (6, 5, 4))}</g>'
    )


# ---- The hall


def hall(game):
    """Neon signs and palms at night, and the light of the tables."""
    body = gradients(dusk=("#1c0430", "#7a0f4c", "#f0504a")) + '<rect width="1136" height="640" fill="url(#dusk)"/>'
    for i in range(70):
        body += (
            f'<circle cx="{i * 397 % 1136}" cy="{i * 211 % 300}" r="{1 + i % 3 * 0.8:.1f}" fill="#fff"'
            f' opacity="{0.3 + i % 4 * 0.15:.2f}"/>'
        )
    for i, (x, width, top, color) in enumerate(
        (
            (60, 96, 220, "#2c0c4c"),
            (152, 76, 290, "#3c1060"),
            (908, 76, 270, "#3c1060"),
            (980, 96, 210, "#2c0c4c"),
            (300, 120, 300, "#4c1468"),
            (720, 130, 290, "#4c1468"),
        )
    ):
        body += f'<rect x="{x}" y="{top}" width="{width}" height="400" fill="{color}"/>'
        body += "".join(
            f'<rect x="{x + 10 + a * 20}" y="{top + 16 + b * 26}" width="10" height="13"'
            f' fill="{("#ffe27a", "#ff9ad0", "#7ad7ff")[(a + b + i) % 3]}"'
            f' opacity="{0.85 if (3 * a + 5 * b + i) % 4 else 0.15}"/>'
            for a in range(width // 20)
            for b in range(9)
        )
    glow = '<filter id="neon" x="-50%" y="-50%" width="200%" height="200%"><feGaussianBlur stdDeviation="5"/></filter>'
    for x, y, color, path in (
        (168, 180, "#ff5fa8", star(0, 0, 42, 18)),
        (968, 172, "#5af0ff", "M0,-40 L31,0 L0,40 L-31,0 Z"),
    ):
        body += glow + "".join(
            f'<path d="{path}" transform="translate({x} {y})" fill="none" stroke="{stroke}" stroke-width="{width}"'
            f" {more}/>"
            for stroke, width, more in ((color, 12, 'filter="url(#neon)"'), ("#fff", 4, ""))
        )
    body += (
        gradients(carpet=("#a8142a", "#5c0618"))
        + '<path d="M0,480 Q568,430 1136,480 V640 H0 Z" fill="url(#carpet)"/><path d="M0,480 Q568,430 1136,480"'
        ' fill="none" stroke="#ffce5a" stroke-width="6"/>'
    )
    return body + at(168, 450, 0.78, chips()) + at(966, 450, 0.82, dice())


GAME = PlainGame(
    "Lucky Dice",
    ("#ffb36b", "#d01a4a", "#3d0420"),
    [lucky_cat, dice, horseshoe, cards, chips],
    wild=lucky_cat,
    scatter=clover,
    bonus=dice,
    scene=hall,
    icon=dice,
    weights={"WildCard": 3.1},
    bonus_game="radidoz_bonus",
    lobby={"ZoneId": 130, "ZoneData": {"OrderId": 30, "IsNew": True}},
    rules=(
        ("WildCard", "Stands for every symbol but the clover and the dice on their signs."),
        ("Scatter", "Three clovers anywhere bring eight free spins, and all wins are doubled."),
        (
            "Bonus",
            "Three pairs of dice anywhere lead to the table: roll as long as your luck lasts, and all totals pay.",
        ),
    ),
)
