#!/usr/bin/env python3
"""Draws the bar of the social cashback with the players on it, and what its popups show: the sheets
social_cashback.png and cashback_popups.png with their property lists."""
from draw import coin, rounded, shape, star, symbol, text
from draw_bars import long_button, rim
from sheets import gradient, sheet


def panel():
    """The bar's ground, to be stretched. Its lower edge lies behind the control bar."""
    return (
        gradient("ground", "#8a3ae0", "#4a1a96", "#220a52")
        + rounded(4, 4, 88, 80, 22, "url(#ground)", "#3a1500", 8)
        + rounded(4, 4, 88, 80, 22, "none", "url(#gold)", 4)
        + rounded(16, 10, 64, 10, 5, "rgba(255,255,255,0.22)")
    )


def prize():
    """The field behind the prize."""
    return gradient("pit", "#0c0420", "#1d0b3f", "#34186a") + rounded(2, 2, 68, 36, 18, "url(#pit)", "url(#gold)", 3)


TOKENS = (
    ("#ffc2dc", "#ff2f86", "#8a0046"),
    ("#c6f4ff", "#21a8ff", "#0a3a9c"),
    ("#e4ffb0", "#52c41a", "#0c5a12"),
    ("#fff4b0", "#ffb81c", "#a85a00"),
)


def token(index):
    """A point on its way: a gem with a star."""
    colors = TOKENS[index]
    return (
        gradient(f"gem{index}", *colors, radial=True)
        + '<circle cx="32" cy="32" r="31" fill="url(#glow)" opacity="0.8"/>'
        + shape("M32,7 L53,19 V45 L32,57 L11,45 V19 Z", f"url(#gem{index})", colors[2], 3)
        + '<path d="M32,7 L53,19 L32,31 L11,19 Z" fill="#fff" opacity="0.4"/>'
        + shape(star(32, 34, 13, 6), "#fff", colors[2], 1.5)
    )


def frame():
    """A player with his name above the tip of the filling."""
    return (
        gradient("name", "#b56bff", "#5a1ea8", "#2c0a66")
        + shape("M64,84 L80,98 L96,84 Z", "#ffb52e", "#3a1500", 4)
        + rounded(4, 4, 152, 80, 18, "url(#name)", "#3a1500", 8)
        + rounded(4, 4, 152, 80, 18, "none", "url(#gold)", 4)
        + rounded(11, 14, 60, 60, 12, "#1d0b3f", "url(#gold)", 3)
        + rounded(76, 12, 70, 10, 5, "rgba(255,255,255,0.2)")
    )


def ring():
    """Shines around it."""
    return '<ellipse cx="110" cy="70" rx="108" ry="68" fill="url(#glow)"/>'


def riser():
    """A beam that rises at the tip."""
    return (
        gradient("beam", "rgba(255,240,160,0)", "rgba(255,226,110,0.75)", "rgba(255,255,255,0.95)")
        + '<path d="M8,90 Q22,40 16,0 H32 Q26,40 40,90 Z" fill="url(#beam)"/><ellipse cx="24" cy="80" rx="22" ry="10"'
        ' fill="url(#glow)"/>'
    )


BOTS = {
    "amber": ("#f7c9a0", "#5d2a04", "#e0561e"),
    "bruno": ("#c98a5a", "#1d1108", "#2d8cf0"),
    "coco": ("#ffd9b8", "#e8b021", "#c02aa8"),
    "dario": ("#8d5a34", "#0c0704", "#35a51f"),
    "elsa": ("#ffe3cc", "#b23a1e", "#7b2fd0"),
    "finn": ("#f2bd94", "#8a8f9c", "#0a7a8c"),
}


def bot(name):
    """Somebody who plays all the time. Every other one has long hair."""
    skin, hair, shirt = BOTS[name]
    long = list(BOTS).index(name) % 2 == 0
    back = f'<path d="M12,58 Q8,10 32,9 Q56,10 52,58 Z" fill="{hair}"/>' if long else ""
    top = "M15,30 Q12,9 32,9 Q52,9 49,30 Q44,20 32,20 Q20,20 15,30 Z"
    eyes = "".join(f'<circle cx="{x}" cy="33" r="2.4" fill="#2a1408"/>' for x in (25, 39))
    return (
        gradient(f"sky{name}", "#fff0a8", "#ffc04a")
        + rounded(0, 0, 64, 64, 10, f"url(#sky{name})")
        + back
        + f'<path d="M8,64 Q10,48 32,48 Q54,48 56,64 Z" fill="{shirt}"/><rect x="27" y="40" width="10" height="12"'
        f' fill="{skin}"/>'
        + f'<ellipse cx="32" cy="32" rx="15" ry="17" fill="{skin}"/><path d="{top}" fill="{hair}"/>{eyes}'
        + '<path d="M25,40 Q32,46 39,40" fill="none" stroke="#7a2a12" stroke-width="2.4" stroke-linecap="round"/>'
    )


def play(pressed=False):
    return long_button(150, 50, "green", "#07380a", text(75, 34, 27, "PLAY", "#fff", "#07380a", 6), pressed)


def glow(width, height):
    return f'<ellipse cx="{width / 2}" cy="{height / 2}" rx="{width / 2}" ry="{height / 2}" fill="url(#glow)"/>'


def padlock():
    return symbol(
        '<path d="M20,34 V22 Q20,8 34,10 Q46,12 46,20" fill="none" stroke="#c9c4d6" stroke-width="7"'
        ' stroke-linecap="round"/>'
        + rounded(12, 32, 42, 30, 7, "url(#gold)", "#5d2a04", 3)
        + '<circle cx="33" cy="44" r="5" fill="#5d2a04"/>'
        + rounded(31, 45, 4, 10, 2, "#5d2a04")
    )


BAR = {
    "social_cashback_bar/panel.png": (96, 88, panel),
    "social_cashback_bar/prize.png": (72, 40, prize),
    "social_cashback_bar/frame.png": (160, 102, frame),
    "social_cashback_bar/ring.png": (220, 140, ring),
    "social_cashback_bar/riser.png": (48, 92, riser),
    "social_cashback_bar/padlock.png": (68, 68, padlock),
    "social_cashback_bar/play.png": (150, 50, play),
    "social_cashback_bar/play_pressed.png": (150, 50, lambda: play(True)),
    "social_cashback_bar/play_glow.png": (220, 90, lambda: glow(220, 90)),
    **{
        f"social_cashback_bar/tokens/gem_{index}.png": (64, 64, lambda index=index: token(index))
        for index in range(len(TOKENS))
    },
    **{f"social_cashback_bar/bots/{name}.png": (64, 64, lambda name=name: bot(name)) for name in BOTS},
}


# ---- The popups


def title(words):
    return symbol(text(220, 44, 44, words, "url(#gold)", "#4a0008", 9))


def hourglass():
    sand = (
        '<path d="M40,40 H80 Q74,58 61,62 V86 H59 V62 Q46,58 40,40 Z M36,104 Q44,86 60,84 Q76,86 84,104 Z"'
        ' fill="#ffb81c"/>'
    )
    return symbol(
        shape(
            "M30,16 H90 Q88,48 68,60 Q88,72 90,104 H30 Q32,72 52,60 Q32,48 30,16 Z",
            "rgba(198,244,255,0.55)",
            "#2a6a9c",
            4,
        )
        + sand
        + rounded(22, 6, 76, 14, 6, "url(#gold)", "#5d2a04", 3)
        + rounded(22, 100, 76, 14, 6, "url(#gold)", "#5d2a04", 3)
    )


def triangle():
    return symbol(
        shape("M60,8 L114,106 H6 Z", "url(#yellowBall)", "#8a4a00", 8) + text(60, 94, 70, "!", "#b01018", "#b01018", 1)
    )


def scene(body):
    return (
        gradient("stage", "#5a2ab0", "#2c1260", "#160634")
        + rounded(4, 4, 212, 132, 20, "url(#stage)", "url(#gold)", 4)
        + body
    )


def small(body, x, y, size, box=64):
    return f'<svg x="{x}" y="{y}" width="{size}" height="{size}" viewBox="0 0 {box} {box}">{body}</svg>'


def friends_send():
    """Players send points to one another."""
    faces = "".join(
        small(bot(name), x, y, 46) for name, x, y in (("amber", 18, 16), ("bruno", 18, 76), ("coco", 156, 46))
    )
    return scene(
        faces
        + "".join(
            small(token(index), x, y, 26) for index, (x, y) in enumerate(((72, 32), (92, 74), (106, 46), (128, 60)))
        )
    )


def bar_fills():
    """The prize grows with the bar."""
    coins = "".join(small(coin(), x, y, 34) for x, y in ((76, 14), (98, 10), (120, 16), (88, 30), (110, 32)))
    return scene(
        gradient("rise", "#e4ffb0", "#52c41a", "#0c5a12")
        + coins
        + rounded(22, 84, 176, 30, 15, "#12062c")
        + rounded(26, 88, 128, 22, 11, "url(#rise)")
        + f'<g transform="translate(20 80)">{rim(180, 38)}</g>'
    )


def pots():
    """The full bar opens a table where the players pick pots."""

    def pot(x, y, color):
        return shape(
            f"M{x},{y} H{x + 44} Q{x + 56},{y + 40} {x + 22},{y + 44} Q{x - 12},{y + 40} {x},{y} Z", color, "#3a1500", 3
        ) + rounded(x - 5, y - 7, 54, 11, 5, "url(#gold)", "#5d2a04", 2)

    return scene(small(coin(), 92, 14, 36) + pot(30, 74, "#e3141e") + pot(88, 58, "#2d8cf0") + pot(146, 74, "#9b34e0"))


POPUPS = {
    "social_cashback_popup/title_sure.png": (440, 62, lambda: title("ARE YOU SURE?")),
    "social_cashback_popup/title_notifications.png": (440, 62, lambda: title("NOTIFICATIONS")),
    "social_cashback_popup/title_warning.png": (440, 62, lambda: title("WARNING!")),
    "social_cashback_popup/hourglass.png": (120, 124, hourglass),
    "social_cashback_popup/triangle.png": (120, 120, triangle),
    "social_cashback_info/friends.png": (220, 140, friends_send),
    "social_cashback_info/bar.png": (220, 140, bar_fills),
    "social_cashback_info/pots.png": (220, 140, pots),
}


if __name__ == "__main__":
    sheet("social_cashback", BAR, 512)
    sheet("cashback_popups", POPUPS, 512)
