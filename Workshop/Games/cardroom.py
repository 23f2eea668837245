"""Royal Cards."""
from draw import at, rounded, shape, symbol
from draw_bonus_cards import INK, back, crown, joker, king, knave, queen
from motifs import shine
from sheets import gradients
from slot_kit import PlainGame


# ---- Symbols, each in a box of 130 × 130


def crown_on_cushion():
    tassels = "".join(
        f'<path d="M{x},96 v16 M{x - 5},96 v13 M{x + 5},96 v13" stroke="#ffd84a" stroke-width="4"'
        ' stroke-linecap="round"/>'
        for x in (14, 116)
    )
    return gradients(cushion=("#c06aff", "#6a14b0", "#2c0452")) + symbol(
        tassels
        + shape("M12,84 Q65,66 118,84 Q126,104 116,118 Q65,128 14,118 Q4,104 12,84 Z", "url(#cushion)", INK, 4)
        + '<path d="M20,92 Q65,76 110,92" fill="none" stroke="url(#gold)" stroke-width="4"/>'
        + at(65, 64, 1.16, crown(42))
    )


def goblet():
    gems = "".join(
        f'<circle cx="{x}" cy="{y}" r="7" fill="url(#{fill})" stroke="{INK}" stroke-width="3"/>'
        for x, y, fill in ((44, 52, "redBall"), (65, 57, "blue"), (86, 52, "greenBall"))
    )
    return gradients(wine=("#ff6a7a", "#a8142a")) + symbol(
        shape("M38,122 Q40,108 58,104 V84 H72 V104 Q90,108 92,122 Z", "url(#gold)", INK, 4)
        + shape("M28,18 H102 Q108,78 65,90 Q22,78 28,18 Z", "url(#gold)", INK, 4)
        + '<ellipse cx="65" cy="20" rx="37" ry="11" fill="url(#darkGold)" stroke="#2a0c14" stroke-width="4"/>'
        '<ellipse cx="65" cy="22" rx="29" ry="7" fill="url(#wine)"/>'
        + '<path d="M30,40 Q65,52 100,40 M34,66 Q65,78 96,66" fill="none" stroke="#8a4a04" stroke-width="3"/>'
        + gems
        + shine(40, 60, 4, 14, 8)
    )


def fan():
    """Cards in a hand."""
    return symbol(
        "".join(
            f'<g transform="rotate({turn} 65 120) translate(30 12) scale(0.68)">{back()}</g>' for turn in (-28, 0, 28)
        )
    )


# ---- The card room


def candle(x, y):
    return (
        f'<circle cx="{x}" cy="{y - 12}" r="46" fill="url(#glow)" opacity="0.8"/>'
        + rounded(x - 5, y, 10, 34, 3, "#fff6e0", INK, 2)
        + shape(
            f"M{x},{y - 24} Q{x + 9},{y - 8} {x},{y} Q{x - 9},{y - 8} {x},{y - 24} Z", "url(#yellowBall)", "#e08e00", 2
        )
    )


def portrait(x, y, motif):
    return (
        rounded(x - 58, y - 70, 116, 140, 10, "url(#gold)", INK, 4)
        + rounded(x - 46, y - 58, 92, 116, 6, "#14503a", "#5d2a04", 3)
        + at(x, y + 4, 0.66, motif())
    )


def room(game):
    """Portraits and candles on a green wall, and a table for players."""
    damask = "".join(
        f'<path d="M{x},{y - 22} Q{x + 15},{y - 4} {x},{y + 14} Q{x - 15},{y - 4} {x},{y - 22} Z M{x - 9},{y + 20}'
        f' Q{x},{y + 8} {x + 9},{y + 20} Q{x},{y + 14} {x - 9},{y + 20} Z"/>'
        for i, y in enumerate(range(20, 430, 50))
        for x in range(14 + i % 2 * 32, 1136, 64)
    )
    body = (
        gradients(wall=("#0a3c2c", "#14704c", "#0a4a34"), wood=("#b0622c", "#6b2c10", "#34120a"))
        + '<rect width="1136" height="640" fill="url(#wall)"/>'
        + f'<g fill="#8af0b0" opacity="0.13">{damask}</g>'
    )
    body += (
        '<rect y="420" width="1136" height="220" fill="url(#wood)"/><rect y="412" width="1136" height="12"'
        ' fill="url(#gold)" stroke="#2a0c14" stroke-width="3"/>'
    )
    body += "".join(rounded(x, 446, 90, 90, 6, "none", "#2a0c04", 4, opacity=0.6) for x in range(18, 1136, 112))
    body += portrait(168, 210, king) + portrait(968, 210, queen)
    for x in (168, 968):
        body += shape(
            (
                f"M{x - 44},370 Q{x - 44},392 {x},392 Q{x + 44},392 {x + 44},370 L{x + 36},370 Q{x + 34},382 {x},382"
                f" Q{x - 34},382 {x - 36},370 Z"
            ),
            "url(#gold)",
            INK,
            3,
        )
        body += "".join(candle(x + side, 336) for side in (-40, 40)) + candle(x, 348)
    return (
        body
        + '<path d="M0,560 Q568,500 1136,560 V640 H0 Z" fill="#1a8a5a" stroke="url(#gold)" stroke-width="6"/>'
        + at(168, 520, 0.8, goblet())
        + at(968, 520, 0.86, fan())
    )


GAME = PlainGame(
    "Royal Cards",
    ("#ffe9a0", "#1a8a5a", "#04301e"),
    [king, queen, knave, crown_on_cushion, goblet],
    wild=joker,
    bonus=fan,
    scene=room,
    icon=king,
    bonus_game="rarodire_bonus",
    lobby={"ZoneId": 133, "ZoneData": {"OrderId": 33, "IsNew": True, "MinCards": 20}},
    server={
        "Symbols": {"Bonus": {"Weight": 2}},
        "Features": {"Bonus": {"GameInFreeRounds": "rarodire_bonus_in_free_games"}},
    },
    rules=(
        ("WildCard", "The joker stands for every symbol but the cards on their sign."),
        (
            "Bonus",
            (
                "Three signs with cards anywhere lead to the card table: find three cards alike, and again, and once"
                " more. They bring free games, multiply their wins, and pay coins."
            ),
        ),
        ("Bonus", "In free games, the same three signs bring more free games."),
    ),
)
