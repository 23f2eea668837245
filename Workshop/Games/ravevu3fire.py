"""Triple Fire."""

import draw
from draw import at, rounded, shape, symbol, text
from motifs import scaled
from sevens_kit import Sevens, bars, emblem, seven
from sheets import gradients
from slot_kit import name_on_sign

TONGUES = "M65,4 Q74,34 98,48 Q128,72 112,104 Q100,128 65,128 Q30,128 18,104 Q4,72 32,50 Q34,68 46,72 Q40,32 65,4 Z"


def flame(x=65, y=65, scale=1.0):
    """Three tongues, the one inside the other."""
    return at(
        x,
        y,
        scale,
        gradients(blaze=("#ffb21e", "#f0441a", "#a8100a"), heart=("#fff3a0", "#ffd02e", "#ff8a1a"))
        + shape(TONGUES, "url(#blaze)", "#6b0a00", 5)
        + at(65, 84, 0.62, shape(TONGUES, "url(#heart)", "none", 0))
        + at(65, 98, 0.34, shape(TONGUES, "#fffbe0", "none", 0)),
    )


def burning(body, scale=0.8):
    """Before flames on both sides."""
    return lambda: symbol(flame(38, 70, 0.6) + flame(92, 70, 0.6) + flame(65, 56, 0.84)) + at(65, 70, scale, body())


def triple():
    return (
        seven("sevenEmber", "#ffe0a0", "#ff8a1a", "#a83a04", x=36, y=72, scale=0.66)
        + seven("sevenEmber2", "#ffe0a0", "#ff8a1a", "#a83a04", x=96, y=72, scale=0.66)
        + seven("sevenBlood", "#ffb0a0", "#e0101c", "#6b0008", x=66, y=62, scale=0.92, studs=True)
    )


def treasure():
    """Coins that glow."""
    return flame(65, 56, 0.95) + "".join(
        at(x, y, 0.42, scaled(2, draw.coin())) for x, y in ((34, 96), (62, 102), (92, 96), (48, 78), (78, 78), (64, 60))
    )


def forge(game):
    """A hall of lava under a burning mountain."""
    body = (
        gradients(smoke=("#1c0408", "#5c0a0c", "#c2341a", "#ff9a2e"))
        + '<rect width="1136" height="640" fill="url(#smoke)"/><radialGradient id="glare"><stop offset="0"'
        ' stop-color="#ffe27a" stop-opacity="0.9"/><stop offset="1" stop-color="#ff6a1a"'
        ' stop-opacity="0"/></radialGradient><ellipse cx="568" cy="420" rx="560" ry="330" fill="url(#glare)"/>'
    )
    body += gradients(basalt=("#5a1a1c", "#2c0a10", "#14040a"), lava=("#fff3a0", "#ffb21e", "#f0441a"))
    for points, veins in (
        (
            "M0,640 V300 L60,190 L110,250 L170,150 L250,300 L300,420 L340,640 Z",
            "M170,158 Q150,210 178,262 T162,372 T190,530 M60,200 Q40,260 68,310 T46,420 T72,530",
        ),
        (
            "M1136,640 V290 L1080,180 L1020,260 L960,140 L890,300 L840,420 L796,640 Z",
            "M960,150 Q984,210 950,262 T966,372 T936,530 M1080,190 Q1100,260 1068,310 T1092,420 T1060,530",
        ),
    ):
        body += (
            shape(points, "url(#basalt)", "#0c0206", 5)
            + f'<path d="{veins}" fill="none" stroke="#f0441a" stroke-width="13" stroke-linecap="round"'
            f' opacity="0.65"/><path d="{veins}" fill="none" stroke="#ffd84a" stroke-width="5"'
            ' stroke-linecap="round"/>'
        )
    body += (
        '<path d="M0,640 V540 Q140,510 284,545 T568,540 T852,545 T1136,535 V640 Z" fill="url(#lava)"/>'
        '<path d="M0,556 Q140,526 284,561 T568,556 T852,561 T1136,551" fill="none" stroke="#fffbe0" stroke-width="4"'
        ' opacity="0.7"/>'
    )
    return body + "".join(
        f'<circle cx="{i * 397 % 1136}" cy="{i * 211 % 560}" r="{1.5 + i % 4}"'
        f' fill="{("#ffe27a", "#ff9a2e", "#fff6c0")[i % 3]}" opacity="{0.5 + i % 4 * 0.12:.2f}"/>'
        for i in range(70)
    )


def torch():
    """Without its flame."""
    return (
        gradients(iron=("#8a8098", "#4a4058", "#1c1424"))
        + rounded(34, 60, 22, 160, 8, "url(#iron)", "#0c0410", 4)
        + shape("M6,16 H84 L70,66 H20 Z", "url(#gold)", "#4a1f04", 5)
        + rounded(2, 6, 86, 16, 8, "url(#gold)", "#4a1f04", 4)
        + rounded(24, 206, 42, 18, 8, "url(#gold)", "#4a1f04", 4)
    )


def digit(number):
    return text(26, 56, 62, str(number), "url(#gold)", "#3a0206", 10)


def loading(device, size):
    about = f"The loading screen on a {device}: the flame dances between the torches, and sentences take turns."
    return f"""# {about} Written by draw_games.py.
Node
  size 1136 640
  timeline Default Timeline
    duration 1.4
    next Default Timeline
  Node 1
    size 1136 640
    Sprite
      frame ravevu3fire_scene.png
      position 568 320
      scale 1.25
    Layout
      file ravevu3fire_torch.ccbi
      position 181 150
    Layout
      file ravevu3fire_torch.ccbi
      position 885 150
    Sprite
      frame glow.png
      position 568 400
      scale 8
    Sprite
      frame ravevu3fire/flame.png
      anchor 0.5 0.1
      position 568 270
      scale 1.15
      in Default Timeline
        scale
          0 1.15 1.15
          0.35 1.05 1.27 sineInOut
          0.7 1.17 1.1 sineInOut
          1.05 1.08 1.22 sineInOut
          1.4 1.15 1.15 sineInOut
    Sprite
      frame ravevu3fire/loading/title.png
      position 568 280
      scale 1.3
    Label 1
      text 0
      font Fonts/LeagueSpartan-ExtraBold.otf
      fontSize 34
      fillColor 255 236 150
      strokeSize 3
      strokeColor 61 2 6
      anchor 0.5 0.5
      position 568 86
  Node 2
    size 760 60
    anchor 0.5 0.5
    ignoreAnchor no
    position 568 168
    cascadeOpacity yes
    Label 1
      font Fonts/LobsterTwo-BoldItalic.otf
      fontSize {size}
      fillColor 255 255 255
      strokeSize 4
      strokeColor 110 10 10
      anchor 0.5 0.5
      position 380 30
end
"""


ZONE = "ravevu3fire"
GAME = Sevens(
    "ravevu3Fire",
    "Triple Fire",
    ("#ffb36b", "#c01a1a", "#3d0206"),
    [
        burning(triple, 0.84),
        burning(lambda: seven("sevenRed", "#ffb0a0", "#ed1c24", "#7b0010"), 0.78),
        burning(draw.bell, 0.76),
        lambda: bars(3, "barFire", "#ff8a3a", "#a81a0a"),
        draw.plum,
        draw.lemon,
        draw.cherries,
    ],
    zone=ZONE,
    wild=flame,
    scatter=flame,
    jackpot=treasure,
    landing="ravevu3fireWildCard",
    scene=forge,
    icon=burning(lambda: seven("sevenRed", "#ffb0a0", "#ed1c24", "#7b0010"), 0.78),
    pictures={f"tablet/{number}.png": (52, 70, lambda number=number: digit(number)) for number in range(10)},
    files={
        "Preload.ccbi": None,
        "Preload_phone.ccbi": loading("phone", 50),
        "Preload_tablet.ccbi": loading("tablet", 44),
    },
    rules=(
        (
            "WildCardX3",
            (
                "Stands for every symbol but the two below, and multiplies the win by 2 or 3, in free spins also by 10."
                " Three of them pay 50."
            ),
        ),
        ("Scatter", "Three flames anywhere bring eight free spins, and all wins are doubled."),
        ("Cashback", "A part of each bet goes into your own jackpot. This symbol on all three reels pays it out."),
    ),
)
GAME.pictures[f"{ZONE}/emblem.png"] = 180, 190, lambda: emblem(GAME, flame)
# What burns beside the reels, too.
GAME.loading = {
    f"{ZONE}/torch.png": (90, 230, torch),
    f"{ZONE}/flame.png": (260, 260, lambda: scaled(2, flame())),
    f"{ZONE}/loading/title.png": (480, 90, lambda: name_on_sign(GAME)),
}
