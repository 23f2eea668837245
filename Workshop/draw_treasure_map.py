#!/usr/bin/env python3
"""Draws the pictures of the sample campaign's treasure hunt into Content/Popups/treasure_map."""
from draw import at, rounded, shape, small, symbol
from draw_cruise import chest
from draw_popups import framed, plain_button
from motifs import circle, curve, people, scenery, travel, treasures
from sheets import alone, gradient, gradients, render, shrink

# Middles of the start and the stations, counted from above; the layout has them too.
WAY = ((120, 480), (250, 330), (430, 440), (610, 300), (800, 400))


ISLET = (
    "M-92,6 Q-104,-30 -62,-44 Q-34,-70 6,-50 Q44,-66 70,-36 Q108,-22 94,12 Q84,44 44,40 Q10,62 -26,44 Q-72,48 -92,6 Z"
)
ISLAND = (
    "M66,470 Q56,410 124,396 Q140,320 190,282 Q250,236 318,280 Q350,338 420,346 Q476,330 500,266 Q570,208 660,232"
    " Q744,256 776,322 Q886,318 884,400 Q884,476 800,476 Q716,470 668,404 Q604,376 564,436 Q524,516 430,516 Q336,514"
    " 302,434 Q262,408 234,470 Q204,552 124,552 Q70,542 66,470 Z"
)


def coast(path):
    """Land on the chart, with the shallow water around it."""
    return curve(path, "#5ab4c4", 44, 0.3) + curve(path, "#5ab4c4", 24, 0.4) + shape(path, "url(#land)", "#7a4a12", 5)


def background():
    way = "M" + " L".join(f"{x + 88},{y}" for x, y in WAY)
    path = (
        curve(way, "#fff4d0", 15, 0.75)
        + f'<path d="{way}" fill="none" stroke="#b4281c" stroke-width="9" stroke-dasharray="1 20"'
        ' stroke-linecap="round"/>'
    )
    paper = (
        "M112,66 Q330,52 560,64 Q800,48 1020,60 Q1032,200 1022,330 Q1034,480 1020,574 Q780,588 570,576 Q320,590 116,576"
        " Q102,420 114,320 Q100,190 112,66 Z"
    )
    table = '<rect x="80" width="980" height="640" fill="url(#table)"/>' + "".join(
        f'<path d="M80,{y} H1056" stroke="#2c1004" stroke-width="3" opacity="0.5"/>' for y in range(90, 640, 74)
    )
    chart = (
        shape(paper, "#2c1004", "none", 0).replace("/>", ' opacity="0.5" transform="translate(6 10)"/>')
        + shape(paper, "url(#paper)", "#8a5a1c", 4)
        + shape(paper, "url(#age)", "none", 0)
    )
    grid = "".join(
        f'<path d="M{x},70 V570" stroke="#5a94a4" stroke-width="1.6" opacity="0.28"/>' for x in range(190, 1020, 118)
    ) + "".join(
        f'<path d="M116,{y} H1018" stroke="#5a94a4" stroke-width="1.6" opacity="0.28"/>' for y in range(130, 570, 104)
    )
    lands = f'<g transform="translate(88 0)">{coast(ISLAND)}</g>' + "".join(
        f'<g transform="translate({x} {y}) scale({scale})">{coast(ISLET)}</g>'
        for x, y, scale in ((420, 196, 0.7), (900, 186, 0.86))
    )

    def drawn(motif, x, y, scale):
        return f'<g transform="translate({x} {y}) scale({scale})">{alone(motif())}</g>'

    things = (
        scenery.tree(244, 420, 84, "palm", "jungle")
        + scenery.tree(420, 200, 72, "palm", "jungle")
        + scenery.tree(620, 320, 84, "palm", "jungle")
        + scenery.tree(820, 352, 80, "palm", "jungle")
        + scenery.tree(900, 194, 80, "palm", "jungle")
        + scenery.tree(590, 490, 70, "palm", "jungle")
        + scenery.rock(376, 360, 84)
        + scenery.rock(250, 530, 56)
        + scenery.bush(470, 478, 56)
        + scenery.bush(760, 380, 56)
        + drawn(travel.ship, 150, 130, 0.86)
        + drawn(treasures.compass, 900, 478, 0.78)
        + drawn(treasures.anchor, 700, 486, 0.6)
    )
    return framed(
        gradients(
            table=("#8a4a20", "#5c2a0e", "#3c1806"),
            paper=("#fdeec0", "#f2d592", "#e2b464"),
            land=("#f9e7a8", "#c8d47a", "#8cb45c"),
        )
        + gradient("age", "rgba(140,80,20,0)", "rgba(140,80,20,0)", "rgba(120,60,10,0.5)", radial=True)
        + table
        + chart
        + grid
        + lands
        + things
        + path,
        "Treasure Map",
        "#5c1408",
        (480, 116),
    )


def panel():
    return (
        560,
        400,
        (
            gradient("deep", "#8a4b1c", "#5a2a0c")
            + rounded(6, 6, 548, 388, 30, "url(#deep)", "#2a0c00", 10)
            + rounded(6, 6, 548, 388, 30, "none", "url(#gold)", 6)
        ),
    )


def station():
    return (
        96,
        96,
        symbol(
            shape("M48,6 L88,28 V66 L48,88 L8,66 V28 Z", "url(#darkGold)", "#3a1d04", 4)
            + '<path d="M34,32 L62,62 M62,32 L34,62" stroke="#a0101c" stroke-width="12" stroke-linecap="round"/>'
        ),
    )


def shadow():
    return 120, 40, '<ellipse cx="60" cy="20" rx="54" ry="15" fill="#fff" opacity="0.55"/>'


def explorer():
    """A pin with his portrait."""
    return (
        64,
        84,
        symbol(
            shape("M32,82 Q26,66 12,54 A28,28 0 1 1 52,54 Q38,66 32,82 Z", "url(#gold)", "#5d2a04", 3)
            + circle(32, 33, 23, "#a8e4f8", "#5d2a04", 2.4)
            + '<clipPath id="round"><circle cx="32" cy="33" r="22"/></clipPath><g clip-path="url(#round)">'
            + at(32, 37, 0.4, people.explorer())
            + "</g>"
        ),
    )


def arrow():
    return 74, 84, symbol(shape("M37,76 L8,42 H24 V8 H50 V42 H66 Z", "url(#green)", "#0c3a10", 4))


def flag():
    return (
        70,
        84,
        symbol(
            '<path d="M16,6 V78" stroke="#5d3204" stroke-width="6" stroke-linecap="round"/>'
            + shape("M19,10 L60,22 L19,38 Z", "url(#red)", "#4a0008", 3)
        ),
    )


PICTURES = {
    "back": background,
    "panel": panel,
    "station": station,
    "shadow": shadow,
    "explorer": explorer,
    "arrow": arrow,
    "flag": flag,
    "chest": lambda: chest(False),
    "chest_open": lambda: chest(True),
    "button": lambda: (230, 74, plain_button("green")),
    "close": lambda: (56, 56, small("×")),
}


if __name__ == "__main__":
    for name, draw in PICTURES.items():
        width, height, body = draw()
        render(width, height, body, f"../Popups/treasure_map/{name}.png")
    shrink("../Popups/treasure_map/back.png")
