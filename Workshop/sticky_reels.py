"""For slot games whose reels may stay wild."""
import math

from classic_kit import ClassicGame
from draw import star, text
from game_files import Replaced, merged
from motifs import on_circle
from sheets import gradients


def rays(x, y, count, inner, outer, turn=0.0, color="#ffe27a", opacity=0.6):
    return "".join(
        f'<path d="M{on_circle(x, y, inner, a)} L{on_circle(x, y, outer, a - 0.09)}'
        f' L{on_circle(x, y, outer, a + 0.09)} Z" fill="{color}" opacity="{opacity}"/>'
        for a in (math.tau * i / count + turn for i in range(count))
    )


def wild_letters(x, top, gap, size=84):
    """From the top down."""
    return "".join(text(x, top + i * gap, size, sign, "url(#gold)", "#3a0a02", 12) for i, sign in enumerate("WILD"))


def spread(draw, row, part, width=160, height=400):
    """The wild reel opens from a cell, counted from the lowest one, to both ends."""
    cell = height / 3
    top = (2 - row) * cell * (1 - part)
    bottom = height - row * cell * (1 - part)
    name = f"open{row}_{part * 100:.0f}"
    edges = (
        ""
        if part == 1
        else "".join(
            f'<rect x="3" y="{max(y, 0) - 5:.1f}" width="{width - 6}" height="10" rx="5" fill="url(#gold)"'
            f' stroke="#5d2a04" stroke-width="2"/><ellipse cx="{width / 2}" cy="{y:.1f}" rx="{width / 2}" ry="26"'
            ' fill="url(#glow)"/>'
            for y in (top, bottom)
        )
    )
    return (
        f'<clipPath id="{name}"><rect x="0" y="{top:.1f}" width="{width}" height="{bottom - top:.1f}"/></clipPath>'
        f'<g clip-path="url(#{name})">{draw()}</g>{edges}'
    )


def around(size, inner, line):
    """The outline of a reel in the middle of a larger picture."""
    x, y = (size[0] - inner[0]) / 2, (size[1] - inner[1]) / 2
    return f'<rect x="{x:.1f}" y="{y:.1f}" width="{inner[0]}" height="{inner[1]}" rx="12" fill="none" {line}/>'


def glow(size, inner, color, turn):
    """Around a reel that may bring more: light that runs up and down."""
    x, y = (size[0] - inner[0]) / 2, (size[1] - inner[1]) / 2
    sparks = "".join(
        f'<path d="{star(x + side * inner[0], y + (place + turn / 4) % 1 * inner[1], 16, 3, 4)}" fill="#fff"/>'
        for place, side in ((0.05, 0), (0.25, 1), (0.5, 0), (0.7, 1), (0.9, 0))
    )
    return (
        '<filter id="soft"><feGaussianBlur stdDeviation="6"/></filter>'
        + around(size, inner, f'stroke="{color}" stroke-width="22" filter="url(#soft)"')
        + around(size, inner, 'stroke="#fff6c0" stroke-width="4"')
        + sparks
    )


def picker_frame(size, inner, colors):
    """Runs over the reels."""
    top = (size[1] - inner[1]) / 2
    arrows = "".join(
        f'<path d="M{size[0] / 2 - 20},{y:.0f} h40 l-20,{d * 26} Z" fill="url(#red)" stroke="#fff6c0" stroke-width="4"'
        ' stroke-linejoin="round"/>'
        for y, d in ((top - 6, 1), (size[1] - top + 6, -1))
    )
    return (
        gradients(pick=colors)
        + around(size, inner, 'stroke="#3a0a02" stroke-width="22"')
        + around(size, inner, 'stroke="url(#gold)" stroke-width="16"')
        + around(size, inner, 'stroke="url(#pick)" stroke-width="6"')
        + arrows
    )


def sounds(zone, **names):
    """The game's names, without the zone and the ending, by the files that they stand for."""
    return {f"{zone}_{name}.wav": f"{file}.wav" for file, own in names.items() for name in own.split()}


class StickyReelsGame(ClassicGame):
    """Its best symbol is Icon1, and there are nine of them. `reels` are the section "StickyReels" of the configuration,
    see Classes/Games/Shared/StickyReels.h."""

    ignored = ()
    SETTINGS = {"General": {"BaseConfigurationFileName": "slots_sticky_reels_configuration.plist"}}
    LOOK = {
        "Scatter": {"Win": {"FramesPerSecond": 30}, "Seconds": 2.5, "Reels": [0, 2, 4]},
        "Anticipation": {"StoppingGap": 1.7},
        "Lines": {
            "Seconds": 2.5,
            "Fade": 0.01,
            "OnlySeveralShowTogether": True,
            "FramesShowTogether": True,
            "WinSounds": True,
        },
        "WinPopups": {"Mega": 2427, "Fade": 0.5},
    }

    def __init__(self, prefix, title, colors, own, *, zone, look, reels, settings=None, folder=None, **more):
        lines = {"Lines": {"PictureFormat": f"{folder or zone}/line/%02d.png"}}  # drawn below
        super().__init__(
            prefix,
            title,
            colors,
            own,
            zone=zone,
            letters=9 - len(own),
            reel=(160, 460),
            is_best_first=True,
            look=merged(merged(self.LOOK, lines), look),
            settings=merged(merged(self.SETTINGS, {"Game": {"StickyReels": Replaced(reels)}}), settings or {}),
            folder=folder,
            **more,
        )
