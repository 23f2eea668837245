"""Bank Heist."""
from draw import at, rounded, shape, star, symbol, text
from motifs import shine
from motifs.scenery import stars
from sheets import gradients
from slot_kit import PlainGame


# ---- What a robber needs, and what he is after


def robber():
    return gradients(
        skin=("#ffe0c0", "#f0b088", "#c27a50"), cap=("#5a5a78", "#34344c", "#181828"), mask=("#44445c", "#1c1c2c")
    ) + symbol(
        shape("M16,128 Q18,102 44,98 H86 Q112,102 114,128 Z", "#f4f4fa", "#181828", 4)
        + '<path d="M20,112 H110 M17,123 H113" stroke="#2a2a40" stroke-width="7"/>'
        + '<circle cx="65" cy="62" r="43" fill="url(#skin)" stroke="#5c2a10" stroke-width="4"/>'
        + shape("M18,52 Q14,6 65,6 Q116,6 112,52 Q65,36 18,52 Z", "url(#cap)", "#0c0c18", 4)
        + shape("M20,50 Q65,36 110,50 L108,72 Q94,80 78,72 Q65,64 52,72 Q36,80 22,72 Z", "url(#mask)", "#0c0c18", 4)
        + (
            '<ellipse cx="45" cy="60" rx="9" ry="8" fill="#fff"/><ellipse cx="85" cy="60" rx="9" ry="8"'
            ' fill="#fff"/><circle cx="48" cy="61" r="4.5" fill="#14101c"/><circle cx="88" cy="61" r="4.5"'
            ' fill="#14101c"/><path d="M46,86 Q66,100 86,82" fill="none" stroke="#5c2a10" stroke-width="4.5"'
            ' stroke-linecap="round"/>'
        )
        + shine(44, 22, 13, 5)
    )


def gold_bars():
    def bar(x, y):
        return (
            shape(f"M{x},{y + 34} L{x + 9},{y + 8} H{x + 51} L{x + 60},{y + 34} Z", "url(#gold)", "#6b3300", 4)
            + shape(f"M{x + 9},{y + 8} L{x + 15},{y} H{x + 45} L{x + 51},{y + 8} Z", "#fff6c0", "#6b3300", 3)
            + f'<path d="M{x + 16},{y + 16} H{x + 44}" stroke="#fff6c0" stroke-width="4" opacity="0.8"/>'
        )

    return symbol(
        bar(4, 82)
        + bar(66, 82)
        + bar(35, 46)
        + f'<path d="{star(98, 34, 22, 5, 4)} {star(28, 40, 13, 3, 4)}" fill="#fff"/>'
    )


def money_bag():
    return gradients(cloth=("#f0d8a8", "#c89a58", "#84561e")) + symbol(
        shape("M46,34 Q34,12 46,8 Q56,16 65,8 Q74,16 84,8 Q96,12 84,34 Z", "url(#cloth)", "#4a2406", 4)
        + shape("M46,34 H84 Q124,66 118,102 Q112,124 65,124 Q18,124 12,102 Q6,66 46,34 Z", "url(#cloth)", "#4a2406", 4)
        + shape("M40,30 H90 Q96,37 90,43 H40 Q34,37 40,30 Z", "url(#red)", "#4a0008", 3)
        + text(65, 104, 56, "$", "url(#green)", "#0b3d0c", 6, "Lobster Two")
        + shine(36, 70, 7, 13, 24)
    )


def getaway_car():
    def wheel(x):
        return (
            f'<circle cx="{x}" cy="100" r="17" fill="#1c1828" stroke="#0c0814" stroke-width="3"/><circle cx="{x}"'
            ' cy="100" r="8" fill="#d8dcea"/>'
        )

    return gradients(lacquer=("#8a94ff", "#3a48d0", "#161c6b"), window=("#e6fbff", "#7ac8f0")) + symbol(
        shape(
            "M4,96 Q0,68 18,64 L32,36 Q36,30 46,30 H82 Q92,30 98,38 L112,62 Q128,66 126,96 Z",
            "url(#lacquer)",
            "#0a0c3c",
            4,
        )
        + shape("M30,62 L41,40 H61 V62 Z M68,62 V40 H86 L100,62 Z", "url(#window)", "#0a0c3c", 3)
        + wheel(33)
        + wheel(97)
        + '<ellipse cx="121" cy="76" rx="6" ry="8" fill="#fff3a0" stroke="#0a0c3c" stroke-width="3"/>'
        '<path d="M58,74 H72" stroke="#fff" stroke-width="4" stroke-linecap="round"/>'
        + shape("M40,30 Q34,16 50,18 Q52,8 62,14 Q74,8 76,20 Q86,20 82,30 Z", "#8cd06a", "#174a10", 3)
        + text(61, 29, 15, "$", "#174a10", "#174a10", 0.5)
        + shine(24, 72, 8, 4)
    )


def dynamite():
    sticks = "".join(
        rounded(x, 40, 28, 80, 8, "url(#red)", "#4a0008", 4)
        + f'<path d="M{x + 8},52 V108" stroke="#fff" stroke-width="5" opacity="0.35" stroke-linecap="round"/>'
        for x in (20, 51, 82)
    )
    return symbol(
        '<path d="M65,40 Q60,14 84,16 Q98,18 100,8" fill="none" stroke="#4a2406" stroke-width="8"'
        ' stroke-linecap="round"/><path d="M65,40 Q60,14 84,16 Q98,18 100,8" fill="none" stroke="#e8c890"'
        ' stroke-width="3.5" stroke-linecap="round"/>'
        + sticks
        + rounded(14, 66, 102, 26, 5, "#fff3d0", "#4a2406", 4)
        + text(65, 87, 21, "TNT", "#c21a1a", "#4a0008", 1)
        + shape(star(102, 12, 20, 8, 8), "#ffe12e", "#e0501a", 3)
    )


def siren():
    return gradients(lamp=("#d5fbff", "#3c9cff", "#0a3cc0"), foot=("#c2cad8", "#5c667c")) + symbol(
        '<path d="M12,34 L30,46 M65,2 V20 M118,34 L100,46" stroke="#7ad7ff" stroke-width="9" stroke-linecap="round"/>'
        + shape("M28,98 V66 Q30,30 65,30 Q100,30 102,66 V98 Z", "url(#lamp)", "#0a2060", 4)
        + shape("M52,98 V74 Q52,58 65,58 Q78,58 78,74 V98 Z", "#fff", "#0a2060", 3)
        + rounded(14, 96, 102, 26, 9, "url(#foot)", "#1c2430", 4)
        + shine(44, 54, 7, 12, 20)
    )


def safe():
    spokes = "".join(
        '<path d="M70,64 V38" stroke="#1c2430" stroke-width="9" stroke-linecap="round"'
        f' transform="rotate({i * 60} 70 64)"/><path d="M70,64 V38" stroke="#e6ecf6" stroke-width="4.5"'
        f' stroke-linecap="round" transform="rotate({i * 60} 70 64)"/>'
        for i in range(6)
    )
    return gradients(iron=("#c2d0e4", "#7488a4", "#3a4860"), leaf=("#dbe6f4", "#8c9cb4")) + symbol(
        rounded(16, 108, 22, 16, 3, "#3a4860", "#141c28", 4)
        + rounded(92, 108, 22, 16, 3, "#3a4860", "#141c28", 4)
        + rounded(6, 8, 118, 106, 13, "url(#iron)", "#141c28", 5)
        + rounded(20, 21, 90, 80, 8, "url(#leaf)", "#141c28", 4)
        + spokes
        + '<circle cx="70" cy="64" r="10" fill="url(#gold)" stroke="#5d2a04" stroke-width="3"/>'
        + "".join(
            f'<rect x="12" y="{y}" width="12" height="18" rx="3" fill="url(#gold)" stroke="#5d2a04" stroke-width="3"/>'
            for y in (30, 74)
        )
    )


# ---- The street at night


def street(game):
    """The bank between its lanterns."""
    body = (
        gradients(night=("#070b2c", "#1c2a6b", "#5a4a9c"))
        + '<rect width="1136" height="640" fill="url(#night)"/>'
        + stars(90, 300)
    )
    body += (
        '<circle cx="946" cy="152" r="92" fill="url(#glow)" opacity="0.5"/><circle cx="946" cy="152" r="30"'
        ' fill="#fff8d8"/><circle cx="957" cy="146" r="26" fill="#1a2458" opacity="0.9"/>'
    )
    for i, x in enumerate(range(0, 1136, 88)):
        if x < 190 or x > 870:
            top = 210 + 37 * i % 90
            body += f'<rect x="{x}" y="{top}" width="92" height="360" fill="{("#1c1a48", "#262258")[i % 2]}"/>'
            body += "".join(
                f'<rect x="{x + 12 + 26 * a}" y="{top + 18 + 40 * b}" width="15" height="22" fill="#ffd76a"'
                f' opacity="{0.85 if (a + 2 * b + i) % 3 == 0 else 0.12}"/>'
                for a in range(3)
                for b in range(7)
            )
    body += (
        gradients(stone=("#f4ecd8", "#d0c098", "#9a865c"), shade=("#4a3c5c", "#2c2444"))
        + '<rect x="216" y="190" width="704" height="330" fill="url(#shade)"/>'
        + "".join(
            rounded(x, 226, 44, 276, 6, "url(#stone)", "#4a3c28", 4)
            + f'<path d="M{x + 13},240 V490 M{x + 31},240 V490" stroke="#8a7850" stroke-width="4" opacity="0.6"/>'
            for x in range(232, 900, 89)
        )
        + shape("M200,200 L568,96 L936,200 Z", "url(#stone)", "#4a3c28", 5)
        + rounded(200, 196, 736, 34, 4, "url(#stone)", "#4a3c28", 5)
        + rounded(200, 488, 736, 24, 4, "url(#stone)", "#4a3c28", 5)
        + text(568, 184, 52, "BANK", "url(#gold)", "#4a2406", 8)
    )
    body += (
        gradients(road=("#4a4a68", "#24243c"))
        + '<path d="M0,500 H1136 V640 H0 Z" fill="url(#road)"/><path d="M0,500 H1136" stroke="#8a8ab0"'
        ' stroke-width="7"/><path d="M20,556 H1136" stroke="#ffe27a" stroke-width="6" stroke-dasharray="60 46"/>'
    )
    for x in (204, 932):
        body += (
            f'<path d="M{x},500 V300" stroke="#0c0c1c" stroke-width="9"/><circle cx="{x}" cy="286" r="60"'
            f' fill="url(#glow)" opacity="0.8"/><circle cx="{x}" cy="286" r="15" fill="url(#bulbOn)" stroke="#0c0c1c"'
            ' stroke-width="4"/>'
        )
    return body + at(160, 480, 0.8, getaway_car()) + at(975, 478, 0.78, money_bag())


GAME = PlainGame(
    "Bank Heist",
    ("#9cd0ff", "#2a5ac2", "#0a1440"),
    [robber, gold_bars, getaway_car, money_bag, dynamite],
    wild=robber,
    scatter=siren,
    bonus=safe,
    scene=street,
    weights={"WildCard": 3.1},
    bonus_game="zozuzuviv_bonus",
    lobby={"ZoneId": 131, "ZoneData": {"OrderId": 31, "IsNew": True}},
    rules=(
        ("WildCard", "Stands for every symbol but the siren and the safe on their signs."),
        ("Scatter", "Three sirens anywhere bring eight free spins, and all wins are doubled."),
        ("Bonus", "Three safes anywhere open the vault. It makes up to four offers: take one, or try again."),
    ),
)
