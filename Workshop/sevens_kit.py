"""For machines of three reels with sevens: their symbols, the front with the jackpot's sign, and the layouts around
it."""
import json

from draw import at, ball, headline, rounded, shape, star, symbol, text
from sheets import CONTENT, gradients
from slot_kit import LINE_COLORS, Game, machine, medal, reels, win_line

REEL = 170, 363
MULTIPLIERS = 2, 3, 10


# ---- Symbols


def bars(count, name, *stops):
    """One to three signs, the one over the other."""
    height = (100, 56, 40)[count - 1]
    body = gradients(**{name: stops})
    for i in range(count):
        y = 65 + (i - (count - 1) / 2) * (height + 2) - height / 2
        body += (
            rounded(4, y, 122, height, height * 0.22, "url(#gold)", "#4a1f04", 4)
            + rounded(11, y + 6, 108, height - 12, height * 0.14, f"url(#{name})", "#2a0e00", 2)
            + text(65, y + height / 2 + min(height, 74) * 0.24, min(height, 74) * 0.68, "BAR", "#fffbe8", "#2a0e00", 5)
        )
    return symbol(body)


SEVEN = "M18,16 H114 V42 Q82,72 76,118 H36 Q42,76 74,48 H44 V62 H18 Z"


def seven(name, *stops, x=65, y=65, scale=1.0, studs=False):
    """Glazed, with a golden rim, and set with stones."""
    stones = (
        "".join(
            f'<path d="{star(a, b, 7, 2.4, 4)}" fill="#fff"/>'
            for a, b in ((28, 52), (44, 29), (66, 29), (88, 29), (104, 34), (80, 58), (64, 82), (56, 106))
        )
        if studs
        else ""
    )
    return at(
        x,
        y,
        scale,
        gradients(**{name: stops})
        + shape(SEVEN, "url(#gold)", "#4a1f04", 13)
        + shape(SEVEN, f"url(#{name})", "#fff0b0", 4)
        + '<path d="M26,22 H106 V30 H26 Z" fill="#fff" opacity="0.5"/>'
        + stones,
    )


def gem(name, light, middle, dark, x=65, y=65, scale=1.0):
    """A cut stone seen from the side."""
    body = (
        gradients(**{name: (light, middle, dark)})
        + shape("M30,16 H100 L126,50 L65,122 L4,50 Z", f"url(#{name})", dark, 5)
        + f'<path d="M30,16 L44,50 L65,122 L86,50 L100,16" fill="{light}" opacity="0.45"/>'
        '<path d="M30,16 L4,50 H44 Z M65,16 L44,50 H86 Z M100,16 L126,50 H86 Z" fill="#fff" opacity="0.4"/>'
        '<path d="M4,50 H126 M30,16 L44,50 L65,16 L86,50 L100,16 M44,50 L65,122 L86,50" fill="none" stroke="#fff"'
        f' stroke-width="3" opacity="0.8" stroke-linejoin="round"/><path d="{star(34, 32, 15, 3, 4)}" fill="#fff"/>'
    )
    return at(x, y, scale, body)


def wild(game, multiplier):
    """What it multiplies by stands over the motif."""
    return symbol(
        shape(star(65, 65, 64, 50, 16), "url(#gold)", "#6b3300", 4)
        + at(65, 54, 0.86, game.wild())
        + text(65, 78, 62 if multiplier < 10 else 54, f"X{multiplier}", "#fffbe8", "#3a0a02", 14)
        + text(65, 121, 32, "WILD", "url(#gold)", "#3a0a02", 10)
    )


def jackpot(game):
    """What pays the jackpot out lies before beams, with a ribbon."""
    return gradients(ribbon=("#ff8a7a", "#d0101c", "#6b0010"), halo=game.colors) + symbol(
        shape(star(65, 60, 62, 46, 18), "url(#gold)", "#5d2a04", 4)
        + '<circle cx="65" cy="60" r="44" fill="url(#halo)" stroke="#5d2a04" stroke-width="3"/>'
        + at(65, 52, 0.74, game.jackpot())
        + shape("M2,86 H128 L120,103 L128,120 H2 L10,103 Z", "url(#ribbon)", "#3a0206", 4)
        + text(65, 111, 22, "JACKPOT", "url(#gold)", "#3a0206", 5)
    )


# ---- The machine


def sign(game):
    """Above the reels, for the coins that the jackpot has by now."""
    bulbs = "".join(
        f'<circle cx="{x}" cy="{y}" r="4" fill="url(#bulbOn)" stroke="#7c4413" stroke-width="1.5"/>'
        for x in range(26, 440, 18)
        for y in (8, 52)
    )
    return (
        gradients(marquee=game.colors)
        + shape(
            "M20,3 H430 Q447,3 447,20 V40 Q447,57 430,57 H20 Q3,57 3,40 V20 Q3,3 20,3 Z", "url(#marquee)", "#2a0c04", 5
        )
        + rounded(6, 6, 438, 48, 16, "none", "url(#gold)", 3)
        + rounded(150, 13, 284, 34, 12, "#14040e", "url(#gold)", 3)
        + bulbs
        + text(80, 40, 25, "JACKPOT", "url(#gold)", "#2a0420", 7)
    )


def equalizer():
    """A grid before the bars that dance behind it; 120 × 150."""
    slots = "".join(f"M{17 + i * 23},{16 + j * 13} h16 v9 h-16 Z " for i in range(4) for j in range(9))
    rim = "M14,3 H106 Q117,3 117,14 V136 Q117,147 106,147 H14 Q3,147 3,136 V14 Q3,3 14,3 Z"
    return (
        f'<path fill-rule="evenodd" d="{rim} {slots}" fill="#2a1234"/><path d="{rim}" fill="none" stroke="#2a0c04"'
        ' stroke-width="6"/>'
    ) + rounded(5, 5, 110, 140, 10, "none", "url(#gold)", 4)


def equalizer_bar():
    return (
        gradients(volume=("#ff3b6b", "#ffb21e", "#ffe12e", "#5cf07a", "#2ad0a0"))
        + '<rect width="16" height="113" fill="url(#volume)"/>'
    )


def emblem(game, motif):
    """The game's name beside the reels; 180 × 190."""
    words = game.title.split()
    return at(90, 62, 0.9, motif()) + symbol(
        "".join(headline(90, 122 + i * 40, 38, word, "#2a0420", 14, "#2a0420", 5) for i, word in enumerate(words))
    )


def lever_mount():
    return (
        gradients(steel=("#ffffff", "#b8bcd0", "#5a5e7c"))
        + rounded(8, 8, 64, 84, 16, "url(#gold)", "#4a1f04", 5)
        + rounded(18, 18, 44, 64, 10, "url(#dark)", "#2a0e00", 3)
        + rounded(33, 22, 14, 56, 7, "#0a0210", "url(#steel)", 3)
    )


def lever_arm():
    return gradients(rod=("#ffffff", "#c8ccdc", "#6a6e8c")) + rounded(3, 3, 14, 124, 7, "url(#rod)", "#2c2a44", 4)


def lever_ball():
    return ball(30, 30, 27, "redBall", "#4a0008")


class Sevens(Game):
    """`own` are seven symbols, the best one first. `jackpot` is what pays the jackpot out, and `landing` what the
    folders for landing wild cards are called."""

    def __init__(self, *look, zone, jackpot, landing, **more):
        self.jackpot = jackpot
        super().__init__(*look, **more)
        cell = REEL[0] // 2, REEL[1] // 6
        own = {
            f"{zone}/machine.png": (3 * REEL[0] + 56, REEL[1] + 52, lambda: machine(self, 3, REEL)),
            f"{zone}/sign.png": (450, 60, lambda: sign(self)),
        }
        for ending, free in (("", False), ("_free", True)):
            own[f"{zone}/reels{ending}.png"] = (3 * REEL[0], REEL[1], lambda free=free: reels(self, free, 3, REEL))
        with open(f"{CONTENT}/Server/SlotMachines/sevens.json") as file:
            for index, rows in enumerate(json.load(file)["Lines"]):
                own[f"{zone}/lines/{index + 1:02}.png"] = (
                    3 * cell[0],
                    3 * cell[1],
                    lambda rows=rows, color=LINE_COLORS[index]: win_line(rows, color, cell),
                )
        for multiplier, folder in zip(MULTIPLIERS, ("", "X3", "X10")):  # where one lands
            own[f"{zone}/{landing}{folder}/16.png"] = f"{zone}/{self.prefix}WildCardX{multiplier}.png"
        own[f"{zone}/{self.prefix}WildCard.png"] = f"{zone}/{self.prefix}WildCardX2.png"
        self.pictures = own | self.pictures

    def symbols(self):
        found = {f"Icon{i + 1}": draw for i, draw in enumerate(self.own[::-1])}
        found |= {
            f"WildCardX{multiplier}": lambda multiplier=multiplier: wild(self, multiplier) for multiplier in MULTIPLIERS
        }
        return found | {
            "Scatter": lambda: medal(self, self.scatter, "FREE", "SPINS"),
            "Cashback": lambda: jackpot(self),
        }

    def moving(self):
        return [name for name in self.symbols() if name not in ("Icon1", "Icon2", "Icon3")]


# ---- Layouts


def equalizer_layout(zone, timelines):
    """{name: (lowest, highest, seconds)} of timelines in which the bars dance on and on."""
    body = "# Bars that dance behind a grid; written by draw_games.py.\nNode\n  size 120 150\n"
    for name, (_, _, seconds) in timelines.items():
        body += f"  timeline {name}\n    duration {seconds}\n    next {name}\n"
    body += f"  Sprite\n    frame {zone}/equalizer_back.png\n    position 60 75\n    scale 13\n"
    for bar in range(4):
        body += (
            f"  Sprite\n    frame {zone}/equalizer_bar.png\n    anchor 0.5 0\n    position {25 + bar * 23} 21\n   "
            " scale 1 0.12\n"
        )
        for name, (low, high, seconds) in timelines.items():
            body += f"    in {name}\n      scale\n"
            for step in range(7):
                height = low + (high - low) * ((bar * 5 + step % 6 * 7) % 11 / 10)
                body += f"        {step * seconds / 6:.2f} 1 {height:.2f}" + (" sineInOut\n" if step else "\n")
    return body + f"  Sprite\n    frame {zone}/equalizer.png\n    position 60 75\nend\n"


def lever_layout(zone, timeline):
    """The button lies over all of it."""
    return f"""# A lever that goes down and comes back; written by draw_games.py.
Node
  size 90 230
  timeline {timeline}
    duration 0.9
    sound 0.1 slots_reel_stop.wav
  Sprite
    frame {zone}/lever_mount.png
    position 45 60
  Sprite
    frame {zone}/lever_arm.png
    anchor 0.5 0
    position 45 60
    in {timeline}
      scale
        0 1 1
        0.25 1 -0.35 sineIn
        0.4 1 -0.35
        0.9 1 1 backOut 2
  Sprite
    frame {zone}/lever_ball.png
    position 45 190
    in {timeline}
      position
        0 45 190
        0.25 45 16 sineIn
        0.4 45 16
        0.9 45 190 backOut 2
      scale
        0 1 1
        0.25 1.15 1.15
        0.9 1 1
  Menu 5
    SpriteMenuItem 1
      normal plate.png
      position 45 115
      opacity 0
      scale 0.36 4
end
"""
