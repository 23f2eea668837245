"""For mechanical machines, which share one scene: three printed strips behind chromed windows, lamps on the borders
between them, signs above, and a figure beside the machine that feels with the player. The layouts are written here
too."""
import math

from draw import headline, rounded, shape, star, symbol
from motifs import on_circle
from sheets import gradients
from slot_kit import Game, emblem, medal

WINDOW = 540, 350
PLACE = 298, 126  # of its lower left corner
REEL = WINDOW[0] // 3
RIM = 30, 22
FOOT = 676, 48
SIGN = 480, 64
LED_FRAMES = 4
CHROME = "#ffffff", "#cfd9e0", "#75838f", "#f4f8fa", "#93a1ac"


# ---- The machine


def strip():
    """Printed paper that bends away at both ends."""
    return (
        gradients(paper=("#6e5a36", "#d9c79a", "#fff9e6", "#fffdf4", "#fff9e6", "#d9c79a", "#6e5a36"))
        + f'<rect width="{REEL}" height="{WINDOW[1]}" fill="url(#paper)"/>'
        + "".join(
            f'<path d="M{x},0 V{WINDOW[1]}" stroke="#c23a2a" stroke-width="3" opacity="0.55"/>' for x in (16, REEL - 16)
        )
    )


def rushing_strip():
    """The same while it runs: all that is printed on it becomes streaks."""
    streaks = "".join(
        f'<rect x="{26 + i * 43 % 128}" width="{6 + i * 7 % 11}" height="{WINDOW[1]}"'
        f' fill="{("#c23a2a", "#2c5f8c", "#b98a2a")[i % 3]}" opacity="{0.05 + i % 4 * 0.02:.2f}"/>'
        for i in range(12)
    )
    return strip() + streaks


def blank():
    """An ornament in place of a symbol."""
    return (
        '<g fill="none" stroke="#b98a2a" stroke-width="2.5" opacity="0.75"><path d="M20,65 H48 M82,65 H110"/>'
        f'<path d="{star(65, 65, 11, 4.5, 4)}" fill="#d9b25a"/></g>'
    )


def shade():
    """Lies over the symbols: the strips are round, and there is glass before them."""
    return (
        '<linearGradient id="bend" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#1a0e04"'
        ' stop-opacity="0.72"/><stop offset="0.2" stop-color="#1a0e04" stop-opacity="0.1"/><stop offset="0.5"'
        ' stop-color="#fff" stop-opacity="0"/><stop offset="0.8" stop-color="#1a0e04" stop-opacity="0.1"/>'
        f'<stop offset="1" stop-color="#1a0e04" stop-opacity="0.72"/></linearGradient><rect width="{WINDOW[0] // 2}"'
        f' height="{WINDOW[1] // 2}" fill="url(#bend)"/>'
    )


def front(game):
    """Lacquer between chromed edges, around three windows."""
    width, height = WINDOW[0] + 2 * RIM[0], WINDOW[1] + 2 * RIM[1]
    holes = "".join(
        f"M{RIM[0] + i * REEL + 24},{RIM[1]} h{REEL - 48} q14,0 14,14 v{WINDOW[1] - 28} q0,14 -14,14"
        f" h-{REEL - 48} q-14,0 -14,-14 v-{WINDOW[1] - 28} q0,-14 14,-14 Z "
        for i in range(3)
    )
    outer = f"M34,4 H{width - 34} Q{width - 4},4 {width - 4},34 V{height - 4} H4 V34 Q4,4 34,4 Z "
    rivets = "".join(
        f'<circle cx="{x}" cy="{y}" r="4" fill="url(#chrome)" stroke="#39434c" stroke-width="1"/>'
        for x in (14, width - 14)
        for y in range(44, height - 10, 56)
    )
    return (
        gradients(lacquer=game.colors, chrome=CHROME)
        + (
            f'<path fill-rule="evenodd" d="{outer}{holes}" fill="url(#lacquer)" stroke="#2a0a08" stroke-width="7"/>'
            f'<path d="{outer}{holes}" fill="none" stroke="url(#chrome)" stroke-width="4.5"/>'
        )
        + rivets
    )


def rim(game):
    """Behind the front, with room for bulbs at its sides."""
    width, height = WINDOW[0] + 2 * RIM[0] + 52, WINDOW[1] + 2 * RIM[1] + 22
    return (
        gradients(case=(game.colors[2], game.colors[1], game.colors[2]), steel=CHROME)
        + shape(
            f"M70,4 H{width - 70} Q{width - 4},4 {width - 4},70 V{height + 9} H4 V70 Q4,4 70,4 Z",
            "url(#case)",
            "#2a0a08",
            7,
        )
        + f'<path d="M70,7 H{width - 70} Q{width - 7},7 {width - 7},70 V{height} M7,{height} V70 Q7,7 70,7" fill="none"'
        ' stroke="url(#steel)" stroke-width="4"/>'
    )


def foot(game):
    """Tablets show it above the control bar."""
    width, height = FOOT
    return (
        gradients(stand=(game.colors[1], game.colors[2], "#1a0406"), steel=CHROME)
        + shape(f"M14,4 H{width - 14} V{height + 9} H14 Z", "url(#stand)", "#2a0a08", 7)
        + rounded(4, 4, width - 8, 12, 5, "url(#steel)", "#2a0a08", 4)
    )


def rim_bulbs():
    """Up one side, over the top and down the other, from the lower left corner of the rim's layout on."""
    width, height = WINDOW[0] + 2 * RIM[0] + 52, WINDOW[1] + 2 * RIM[1] + 22
    side = [(16, y) for y in range(14, height - 70, 32)]
    corner = [(16 + 56 * (1 - math.cos(a)), height - 72 + 56 * math.sin(a)) for a in (0.35, 0.9, 1.4)]
    left = side + corner
    return left + [(width - x, y) for x, y in left[::-1]]


def bulb(lit):
    glow = '<circle cx="17" cy="17" r="17" fill="url(#glow)"/>' if lit else ""
    return glow + (
        f'<circle cx="17" cy="17" r="8" fill="url(#{"bulbOn" if lit else "bulbOff"})" stroke="#5d3204"'
        ' stroke-width="1.5"/>'
    )


def led(frame=None):
    """Between the reels; without a frame it is off."""
    if frame is None:
        return (
            gradients(ring=CHROME)
            + '<circle cx="20" cy="20" r="13" fill="url(#ring)" stroke="#2a343c" stroke-width="2"/><circle cx="20"'
            ' cy="20" r="8.5" fill="#5c0c10" stroke="#2a0204" stroke-width="1.5"/><ellipse cx="17" cy="16" rx="3.4"'
            ' ry="2.2" fill="#fff" opacity="0.5"/>'
        )
    strength = (1, 0.8, 0.55, 0.8)[frame]
    return (
        gradients(hot=("#fff6c0", "#ff5a2a", "#d0101c"))
        + f'<circle cx="30" cy="30" r="30" fill="url(#glow)" opacity="{strength}"/>'
        + f'<circle cx="30" cy="30" r="{9 + 2.5 * strength}" fill="url(#hot)" stroke="#fff3c0" stroke-width="2"/>'
    )


def sign(game, words, colors):
    width, height = SIGN
    board = "board" + colors[1][1:]
    return (
        gradients(**{board: colors}, trim=CHROME)
        + rounded(3, 3, width - 6, height - 6, 26, f"url(#{board})", "#2a0a08", 6)
        + rounded(5, 5, width - 10, height - 10, 24, "none", "url(#trim)", 3.5)
        + symbol(headline(width / 2, 46, 42, words, "#2a0420", 13, "#3a0a02", 4))
    )


def beams():
    """Behind the machine when it wins."""
    rays = "".join(
        f'<path d="M100,100 L{on_circle(100, 100, 99, a)} L{on_circle(100, 100, 99, a + 0.2)} Z"/>'
        for a in (math.tau * i / 16 for i in range(16))
    )
    return (
        '<radialGradient id="fade"><stop offset="0.3" stop-color="#fff3b0" stop-opacity="0.95"/><stop offset="1"'
        f' stop-color="#ffd04a" stop-opacity="0"/></radialGradient><g fill="url(#fade)">{rays}</g>'
    )


# ---- The game


class MechanicalGame(Game):
    """`own` are its symbols from the best one down. `figure` has the drawings "smile", "joy" and "sad" of 150 × 200,
    and `neon` one of 190 × 150 that lights up for free spins. What its frames and files are called begins with the
    zone's name, which is its prefix too: the scene's configuration looks for them there."""

    def __init__(self, zone, *look, figure, neon, cherry, signs=("Free Spins", "Once More!"), **more):
        self.cherry = cherry
        super().__init__(zone, *look, **more)
        title, (free, respin) = self.title, signs
        cabinet = {
            f"{zone}/cabinet/front.png": (WINDOW[0] + 2 * RIM[0], WINDOW[1] + 2 * RIM[1], lambda: front(self)),
            f"{zone}/cabinet/rim.png": (WINDOW[0] + 2 * RIM[0] + 52, WINDOW[1] + 2 * RIM[1] + 22, lambda: rim(self)),
            f"{zone}/cabinet/foot.png": (*FOOT, lambda: foot(self)),
            f"{zone}/cabinet/strip.png": (REEL, WINDOW[1], strip),
            f"{zone}/cabinet/rushing_strip.png": (REEL, WINDOW[1], rushing_strip),
            f"{zone}/cabinet/shade.png": (WINDOW[0] // 2, WINDOW[1] // 2, shade),
        }
        own = {f"{zone}/{name}.png": None for name in ("machine", "reels", "reels_free")}
        own |= {
            f"{zone}/Blank.png": (130, 130, blank),
            f"{zone}/blurred/Blank.png": f"{zone}/Blank.png",
            f"{zone}/beams.png": (200, 200, beams),
            f"{zone}/neon.png": (190, 150, neon),
            f"{zone}/bulb.png": (34, 34, lambda: bulb(False)),
            f"{zone}/bulb_on.png": (34, 34, lambda: bulb(True)),
            f"{zone}/led/off.png": (40, 40, led),
            f"{zone}/title.png": (*SIGN, lambda: sign(self, title, self.colors)),
            f"{zone}/sign_free.png": (*SIGN, lambda: sign(self, free, ("#a8fff0", "#0f9a8c", "#04433d"))),
            f"{zone}/sign_respin.png": (*SIGN, lambda: sign(self, respin, ("#ffe9a0", "#e08a14", "#6b3300"))),
        }
        own |= {f"{zone}/led/{frame:02}.png": (60, 60, lambda frame=frame: led(frame)) for frame in range(LED_FRAMES)}
        own |= {f"{zone}/figure/{mood}.png": (150, 200, draw) for mood, draw in figure.items()}
        self.pictures = own | self.pictures
        self.more_sheets = {"cabinet": cabinet} | self.more_sheets  # with colours of their own, for its soft light
        self.files = layouts(zone) | self.files

    def symbols(self):
        found = {f"Icon{i + 1}": draw for i, draw in enumerate(self.own[::-1])}
        return found | {
            "Cherry": self.cherry,
            "WildCard": lambda: emblem(self, self.wild, "WILD"),
            "Scatter": lambda: medal(self, self.scatter, "FREE", "SPINS"),
            "Bonus": lambda: medal(self, self.bonus, "", "BONUS"),
        }

    def regular(self):
        return ["WildCard"] + super().regular() + ["Cherry"]

    def moving(self):
        return [f"Icon{i}" for i in range(3, len(self.own) + 1)] + ["Cherry", "WildCard", "Scatter", "Bonus"]


# ---- Layouts


def timelines(**seconds):
    """`Win=(1.2, "Win")` goes on with itself."""
    body = ""
    for name, length in seconds.items():
        length, following = length if isinstance(length, tuple) else (length, None)
        body += f"  timeline {name.replace('_', ' ')}\n    duration {length}\n" + (
            f"    next {following}\n" if following else ""
        )
    return body


def scene_layout(zone):
    middle = PLACE[0] + WINDOW[0] // 2, PLACE[1] + WINDOW[1] // 2
    reels = "".join(
        f"      Layout {reel}\n        file {zone}_reel.ccbi\n        position {REEL * reel} 0\n" for reel in range(3)
    )
    pages = "what lies behind the reels, the control bar, the display of free"
    return f"""# The machine; written by draw_games.py. Its pages are {pages}
# spins, the front, and what lies above all that. The tags of the first page are its order.
Node
  size 1136 640
  Node
    size 1136 640
    Layout 1
      file {zone}_room.ccbi
    Layout 2
      file {zone}_shine.ccbi
      position {middle[0]} {middle[1]}
    Layout 3
      file {zone}_rim.ccbi
      position {PLACE[0] - RIM[0] - 26} {PLACE[1] - RIM[1]}
    Node 4
      size {WINDOW[0]} {WINDOW[1]}
      position {PLACE[0]} {PLACE[1]}
{reels}  Layout
    file Layouts/game_control_bar.ccbi
  Node
    size 1136 640
    Layout 10
      file Layouts/Games/mechanical_info_bar.ccbi
      position 928 420
  Node
    size 1136 640
    Sprite
      frame {zone}/cabinet/front.png
      position {middle[0]} {middle[1]}
    Sprite
      frame {zone}/cabinet/foot.png
      anchor 0.5 1
      position {middle[0]} {PLACE[1] - RIM[1] + 4}
    Sprite 20
      frame {zone}/cabinet/shade.png
      position {middle[0]} {middle[1]}
      scale 2
  Node
    size 1136 640
    Layout 1
      file {zone}_sign.ccbi
      position {middle[0]} 526
    Layout 2
      file {zone}_sign_free.ccbi
      position {middle[0]} 526
    Layout 3
      file {zone}_sign_respin.ccbi
      position {middle[0]} 526
    Layout 4
      file {zone}_figure.ccbi
      position 142 106
      scale 0.9
end
"""


def reel_layout(zone):
    return f"""# A strip, at rest and running; written by draw_games.py.
Node
  size {REEL} {WINDOW[1]}
{timelines(Default_Timeline=0.1, Spin_Start_Timeline=0.3, Spin_End_Timeline=0.15)}  Sprite
    frame {zone}/cabinet/strip.png
    position {REEL // 2} {WINDOW[1] // 2}
  Sprite
    frame {zone}/cabinet/rushing_strip.png
    position {REEL // 2} {WINDOW[1] // 2}
    opacity 0
    in Spin Start Timeline
      opacity
        0 0
        0.3 255
    in Spin End Timeline
      opacity
        0 255
        0.15 0
end
"""


def room_layout(zone):
    """Its neon sign lights up in the evening."""
    return f"""# By day, and in the evening for free spins; written by draw_games.py.
Node
  size 1136 640
{timelines(Default_Timeline=0.1, Evening=1.4, Morning=1)}  Sprite
    frame {zone}_scene.png
    position 568 320
    scale 1.25
  ColorLayer
    size 1600 900
    position -232 -130
    color 20 8 70
    opacity 0
    in Evening
      opacity
        0 0
        1 165
        1.4 165
    in Morning
      opacity
        0 165
        1 0
  Sprite
    frame {zone}/neon.png
    position 140 455
    color 90 90 110
    in Evening
      color
        0 90 90 110
        0.7 255 255 255
        0.8 90 90 110
        0.95 255 255 255
        1.05 90 90 110
        1.2 255 255 255
        1.4 255 255 255
    in Morning
      color
        0 255 255 255
        0.3 90 90 110
end
"""


def shine_layout(zone):
    def film(name, seconds, turns):
        return f"""    in {name}
      visible
        0 yes
      opacity
        0 0
        0.3 255
        {seconds - 0.5} 255
        {seconds} 0
      rotation
        0 0
        {seconds} {turns * 360}
"""

    return f"""# Beams behind the machine; written by draw_games.py.
Node
  size 0 0
{timelines(Default_Timeline=0.1, Win=3, Cherries=3, Bonus=2.4)}  Sprite
    frame {zone}/beams.png
    scale 5.4
    visible no
{film("Win", 3, 0.25)}{film("Bonus", 2.4, 0.5)}  Sprite
    frame {zone}/beams.png
    scale 5.4
    color 255 120 140
    visible no
{film("Cherries", 3, -0.25)}end
"""


def rim_layout(zone):
    """Every other bulb belongs to one of two groups."""
    width, height = WINDOW[0] + 2 * RIM[0] + 52, WINDOW[1] + 2 * RIM[1] + 22
    bulbs = rim_bulbs()
    body = f"""# The machine's case with bulbs that run, blink and flash in turn; written by draw_games.py.
Node
  size {width} {height}
{timelines(Default_Timeline=(2, "Default Timeline"), Run=2, Blink=1.6, Flash=1.2)}  Sprite
    frame {zone}/cabinet/rim.png
    position {width // 2} {height // 2}
"""
    for x, y in bulbs:
        body += f"  Sprite\n    frame {zone}/bulb.png\n    position {x:.0f} {y:.0f}\n"
    for group in (0, 1):

        def blinking(step, seconds, on):
            keys = "".join(f"        {i * step:.1f} {'yes' if on(i) else 'no'}\n" for i in range(round(seconds / step)))
            return f"      visible\n{keys}"

        body += (
            f"  Node\n    visible no\n    in Default Timeline\n{blinking(1, 2, lambda i: i % 2 == group)}    in"
            f" Run\n{blinking(0.2, 2, lambda i: i % 2 == group)}    in"
            f" Blink\n{blinking(0.4, 1.6, lambda i: i % 2 == 0)}    in"
            f" Flash\n{blinking(0.1, 1.2, lambda i: i % 3 != group)}"
        )
        for x, y in bulbs[group::2]:
            body += f"    Sprite\n      frame {zone}/bulb_on.png\n      position {x:.0f} {y:.0f}\n"
    return body + "end\n"


def sign_layout(zone, frame):
    """It turns up, and turns away again."""
    return f"""# A sign above the machine; written by draw_games.py.
Node
  size 0 0
{timelines(Default_Timeline=0.1, Show=0.5, Hide=0.25)}  Sprite
    frame {zone}/{frame}.png
    visible no
    in Show
      visible
        0 yes
      scale
        0 1 0
        0.5 1 1 backOut 2
    in Hide
      visible
        0 yes
        0.25 no
      scale
        0 1 1
        0.25 1 0 sineIn
end
"""


def figure_layout(zone):
    """What it does, in turn: cheers, hops, winks, droops, and for free spins on phones greets, whirls and bows."""
    rest, moods = "Default Timeline", {
        "Cheer": ("joy", 2),
        "Hop": ("joy", 1.2),
        "Nod": ("smile", 1.2),
        "Droop": ("sad", 2.4),
        "Greet": ("joy", 1.2),
        "Whirl": ("joy", 2),
        "Bow": ("smile", 1.6),
    }
    motions = {
        "Cheer": (
            "position",
            "0 75 0",
            "0.25 75 60 sineOut",
            "0.5 75 0 sineIn",
            "0.75 75 60 sineOut",
            "1 75 0 sineIn",
            "1.25 75 40 sineOut",
            "1.5 75 0 sineIn",
        ),
        "Hop": ("position", "0 75 0", "0.25 75 36 sineOut", "0.5 75 0 sineIn", "0.75 75 24 sineOut", "1 75 0 sineIn"),
        "Nod": ("scale", "0 1 1", "0.2 1.06 0.92", "0.45 0.97 1.05", "0.7 1.04 0.95", "1 1 1"),
        "Droop": ("scale", "0 1 1", "0.4 1.05 0.86 sineOut", "2 1.05 0.86", "2.4 1 1 sineIn"),
        "Greet": ("rotation", "0 0", "0.2 -12 sineOut", "0.6 12 sineInOut", "1 0 sineInOut"),
        "Whirl": (
            "scale",
            "0 1 1",
            "0.25 -1 1 sineInOut",
            "0.5 1 1 sineInOut",
            "0.75 -1 1 sineInOut",
            "1 1 1 sineInOut",
            "1.3 1.12 1.12 backOut 2",
            "2 1 1",
        ),
        "Bow": ("rotation", "0 0", "0.5 16 sineInOut", "1 16", "1.5 0 sineInOut"),
    }
    body = f"""# The figure beside the machine; written by draw_games.py.
Node
  size 150 200
{timelines(Default_Timeline=(3, rest), **{name: (seconds, rest) for name, (_, seconds) in moods.items()})}  Sprite
    frame {zone}/figure/smile.png
    anchor 0.5 0
    position 75 0
    in {rest}
      scale
        0 1 1
        1.5 1.015 0.98 sineInOut
        3 1 1 sineInOut
"""
    for name, (mood, _) in moods.items():
        kind, *keys = motions[name]
        body += f"    in {name}\n      frame\n        0 {zone}/figure/{mood}.png\n      {kind}\n" + "".join(
            f"        {key}\n" for key in keys
        )
    return body + "end\n"


def layouts(zone):
    signs = {"sign": "title", "sign_free": "sign_free", "sign_respin": "sign_respin"}
    return {
        f"{zone}.ccbi": scene_layout(zone),
        "reel.ccbi": reel_layout(zone),
        "room.ccbi": room_layout(zone),
        "shine.ccbi": shine_layout(zone),
        "rim.ccbi": rim_layout(zone),
        "figure.ccbi": figure_layout(zone),
    } | {f"{name}.ccbi": sign_layout(zone, frame) for name, frame in signs.items()}
