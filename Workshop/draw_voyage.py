#!/usr/bin/env python3
"""Draws the pictures of the sample campaign's voyage into Content/Popups/voyage."""
from draw import ball, rounded, shape, small, star, symbol
from draw_cruise import boat
from draw_popups import framed, plain_button
from motifs import scenery, travel
from sheets import alone, gradient, render, shrink

# Middles of the islands, counted from above; the layout has them too.
ISLANDS = ((220, 290), (390, 400), (560, 270), (700, 400), (820, 290))


def island(x, y, turned):
    """Palms, a hut or a rock on sand, with surf around it."""
    sand = shape(
        (
            f"M{x - 84},{y + 4} Q{x - 70},{y - 26} {x - 20},{y - 28} Q{x + 40},{y - 36} {x + 72},{y - 12}"
            f" Q{x + 92},{y + 10} {x + 50},{y + 26} Q{x - 6},{y + 40} {x - 56},{y + 26} Q{x - 82},{y + 18}"
            f" {x - 84},{y + 4} Z"
        ),
        "url(#sand)",
        "#8a5a1c",
        3.4,
    )
    land = (
        f'<ellipse cx="{x}" cy="{y + 8}" rx="102" ry="44" fill="#fff" opacity="0.28"/><ellipse cx="{x}" cy="{y + 6}"'
        ' rx="92" ry="38" fill="#d8fbff" opacity="0.6"/>'
    ) + sand
    meadow = f'<ellipse cx="{x - 10}" cy="{y - 12}" rx="50" ry="13" fill="#6fc24a"/>'
    side = -1 if turned else 1
    return (
        alone(gradient("sand", "#fff3c4", "#f5cf80", "#d89a44") + land + meadow)
        + scenery.tree(x - 44 * side, y - 6, 104, "palm", "jungle")
        + scenery.tree(x - 20 * side, y - 10, 76, "palm", "green")
        + scenery.bush(x + 56 * side, y + 2, 34, "green", "#ff6a8a")
    )


def fin(x, y):
    return (
        shape(
            f"M{x - 16},{y} Q{x - 4},{y - 4} {x + 4},{y - 30} Q{x + 8},{y - 8} {x + 18},{y} Z", "#4a6a94", "#142a54", 3
        )
        + f'<path d="M{x - 34},{y + 3} q17,-7 34,0 t34,0" fill="none" stroke="#fff" stroke-width="4" opacity="0.8"/>'
    )


def background():
    water = (
        scenery.sky("day", (900, 120))
        + scenery.cloud(330, 118, 0.5)
        + scenery.cloud(790, 92, 0.6)
        + scenery.cloud(170, 76, 0.66)
        + scenery.sea(168, ("#a4f4f8", "#22a8e4", "#0c4ca4"), 900)
    )
    far = f'<g transform="translate(150 122) scale(0.62)">{travel.ship()}</g>' + fin(390, 500) + fin(760, 356)
    islands = "".join(island(x + 88, y, y < 280) for x, y in sorted(ISLANDS, key=lambda place: place[1]))
    footer = (
        '<rect x="88" y="508" width="960" height="110" fill="url(#plank)"/><path d="M88,544 H1048 M88,580 H1048"'
        ' stroke="#3c1a06" stroke-width="3" opacity="0.6"/><rect x="88" y="506" width="960" height="7"'
        ' fill="url(#gold)" stroke="#2a0c00" stroke-width="2"/>'
    )
    return framed(
        gradient("plank", "#9c5a28", "#6a3412", "#4a2008") + water + alone(far) + islands + footer,
        "Island Voyage",
        "#06305a",
    )


def panel():
    return (
        560,
        400,
        (
            gradient("deep", "#1f7fb8", "#0a3a70")
            + rounded(6, 6, 548, 388, 30, "url(#deep)", "#04203c", 10)
            + rounded(6, 6, 548, 388, 30, "none", "url(#gold)", 6)
        ),
    )


def coins():
    return (
        84,
        60,
        symbol(
            "".join(
                ball(x, y, 13, "yellowBall", "#8a4d08") for x, y in ((22, 40), (44, 42), (64, 39), (34, 24), (54, 23))
            )
        ),
    )


def bar(fill):
    return 210, 20, rounded(2, 2, 206, 16, 8, fill, "#2a0c00", 2)


PICTURES = {
    "back": background,
    "panel": panel,
    "coins": coins,
    "boat": boat,
    "track": lambda: bar("#2a1206"),
    "track_full": lambda: bar("url(#gold)"),
    "button": lambda: (230, 74, plain_button("green")),
    "close": lambda: (56, 56, small("×")),
    "info": lambda: (56, 56, small("i")),
    "map": lambda: (56, 56, small("") + shape(star(28, 26, 19, 6, 4), "#fff", "#6a000c", 2)),
}


if __name__ == "__main__":
    for name, draw in PICTURES.items():
        width, height, body = draw()
        render(width, height, body, f"../Popups/voyage/{name}.png")
    shrink("../Popups/voyage/back.png")
