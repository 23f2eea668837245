"""Photo Safari."""
from draw import at, rounded, shape, symbol
from motifs import animals
from motifs.tools import camera
from sheets import gradients
from slot_kit import PlainGame


# ---- Whom one meets


def jeep():
    def wheel(x):
        return (
            f'<circle cx="{x}" cy="102" r="19" fill="#2a2420" stroke="#0c0806" stroke-width="4"/><circle cx="{x}"'
            ' cy="102" r="9" fill="#e8dcc0" stroke="#0c0806" stroke-width="3"/>'
        )

    stripes = "".join(f'<path d="M{x},62 l8,0 l-7,34 l-10,0 Z" fill="#3c2408"/>' for x in (24, 50, 76, 102))
    return gradients(paint=("#fff0b0", "#e8b44a", "#a8701a"), glass=("#e6fbff", "#8ad0f0")) + symbol(
        '<path d="M30,60 V22 H92 L104,60" fill="none" stroke="#3c2408" stroke-width="8" stroke-linejoin="round"/>'
        + shape("M60,58 V30 H88 L98,58 Z", "url(#glass)", "#3c2408", 3)
        + shape("M6,98 V66 Q6,58 16,58 H112 Q126,60 126,76 V98 Z", "url(#paint)", "#3c2408", 4)
        + stripes
        + wheel(34)
        + wheel(98)
        + '<circle cx="119" cy="74" r="6" fill="#fff8c0" stroke="#3c2408" stroke-width="3"/>'
        + rounded(8, 40, 16, 30, 5, "#5c6c3c", "#3c2408", 3)
    )


# ---- The savanna


def tree(x, y, scale):
    return (
        f'<g transform="translate({x} {y}) scale({scale})"><path d="M0,0 Q6,-50 -4,-90 M0,-40 Q18,-70 40,-92 M-2,-56'
        ' Q-20,-76 -40,-90" fill="none" stroke="#3c1c0c" stroke-width="11" stroke-linecap="round"/>'
        '<path d="M-92,-88 Q-70,-124 -20,-118 Q10,-142 46,-120 Q88,-120 96,-90 Q50,-80 0,-86 Q-50,-78 -92,-88 Z"'
        ' fill="#4a6a1c"/><path d="M-70,-94 Q-50,-114 -14,-108 Q12,-126 44,-108 Q66,-108 76,-96 Q20,-104 -70,-94 Z"'
        ' fill="#7a9a2c"/></g>'
    )


def savanna(game):
    """The sun goes down behind the trees."""
    body = (
        gradients(dusk=("#c0304a", "#ff7a2a", "#ffd45a"))
        + '<rect width="1136" height="640" fill="url(#dusk)"/><circle cx="568" cy="330" r="300" fill="url(#glow)"'
        ' opacity="0.8"/>'
    )
    body += '<circle cx="190" cy="240" r="100" fill="url(#glow)"/><circle cx="190" cy="240" r="44" fill="#fff6b0"/>'
    body += (
        '<path d="M0,420 L160,350 L260,410 L420,360 L560,420 L760,350 L900,400 L1010,330 L1136,400 V640 H0 Z"'
        ' fill="#a0482a" opacity="0.75"/>'
    )
    body += (
        gradients(grass=("#e8b03a", "#b8741a"))
        + '<path d="M0,440 Q300,400 568,440 T1136,430 V640 H0 Z" fill="url(#grass)"/>'
    )
    body += "".join(
        f'<path d="M{i * 53 % 1136},{470 + i * 29 % 110} q{i % 5 - 2},-14 {i % 7 * 2 - 6},-24" fill="none"'
        ' stroke="#ffe08a" stroke-width="3" stroke-linecap="round" opacity="0.8"/>'
        for i in range(120)
    )
    return (
        body
        + tree(168, 470, 0.95)
        + tree(972, 466, 1.05)
        + tree(720, 440, 0.5)
        + at(176, 476, 0.8, animals.flamingo())
        + at(964, 480, 0.8, jeep())
    )


GAME = PlainGame(
    "Photo Safari",
    ("#ffe08a", "#e07a1e", "#4a1c08"),
    [animals.lion, animals.elephant, animals.giraffe, animals.zebra, animals.flamingo],
    wild=animals.lion,
    scatter=jeep,
    bonus=camera,
    scene=savanna,
    icon=camera,
    weights={"WildCard": 3.1},
    bonus_game="zedivizidez_bonus",
    lobby={"ZoneId": 132, "ZoneData": {"OrderId": 32, "IsNew": True}},
    rules=(
        ("WildCard", "Stands for every symbol but the jeep and the camera on their signs."),
        ("Scatter", "Three jeeps anywhere bring eight free spins, and all wins are doubled."),
        ("Bonus", "Three cameras anywhere take a picture of your luck: it shows how many times your bet you win."),
    ),
)
