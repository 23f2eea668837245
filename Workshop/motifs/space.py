"""Among the stars."""
from draw import at, rounded, shape, star, symbol
from motifs import eyes, shine
from motifs.scenery import stars
from sheets import gradients


def rocket():
    return gradients(hull=("#ffffff", "#e3e8f5", "#98a4c4"), jet=("#fffbd0", "#ffb21e", "#f0341a")) + symbol(
        '<g transform="rotate(38 65 65)">'
        + shape("M52,98 Q48,118 65,136 Q82,118 78,98 Z", "url(#jet)", "#8c1404", 3)
        + shape("M42,66 Q18,80 22,108 L46,94 Z M88,66 Q112,80 108,108 L84,94 Z", "url(#red)", "#5c000c", 4)
        + shape("M65,-6 Q96,26 90,72 L84,100 H46 L40,72 Q34,26 65,-6 Z", "url(#hull)", "#2c3450", 4)
        + shape("M65,-6 Q82,10 88,30 H42 Q48,10 65,-6 Z", "url(#red)", "#5c000c", 4)
        + '<circle cx="65" cy="54" r="15" fill="url(#blue)" stroke="#2c3450" stroke-width="5"/>'
        + shine(60, 49, 6, 4)
        + '<path d="M46,88 H84" stroke="#2c3450" stroke-width="4"/></g>'
    )


def planet():
    return gradients(gas=("#ffe0a0", "#f09a4a", "#b0381a", "#6b1a3c"), ring=("#d5fbff", "#9b8ae0", "#4a2a9c")) + symbol(
        shape("M4,88 Q-4,66 40,62 L92,44 Q130,34 126,52 Q118,76 64,92 Q14,106 4,88 Z", "url(#ring)", "#26104c", 4)
        + '<circle cx="65" cy="65" r="42" fill="url(#gas)" stroke="#3a0c1c" stroke-width="4"/>'
        '<path d="M27,52 Q65,66 101,44 M24,70 Q65,84 106,62 M34,88 Q66,98 98,82" fill="none" stroke="#fff3d0"'
        ' stroke-width="5" opacity="0.45"/>'
        + shape("M4,88 Q14,106 64,92 Q118,76 126,52 Q112,72 62,84 Q18,94 4,88 Z", "url(#ring)", "#26104c", 3)
        + shine(48, 38, 12, 7)
    )


def astronaut():
    return gradients(suit=("#ffffff", "#e6ebf7", "#9aa8c8"), visor=("#7ad7ff", "#2a4ac2", "#1a0c4c")) + symbol(
        shape("M20,126 Q18,96 44,92 H86 Q112,96 110,126 Z", "url(#suit)", "#2c3450", 4)
        + rounded(4, 48, 18, 34, 8, "url(#red)", "#5c000c", 4)
        + rounded(108, 48, 18, 34, 8, "url(#red)", "#5c000c", 4)
        + '<circle cx="65" cy="60" r="50" fill="url(#suit)" stroke="#2c3450" stroke-width="4"/>'
        + rounded(26, 32, 78, 56, 28, "url(#visor)", "#e08e00", 6)
        + f'<path d="{star(84, 50, 11, 3, 4)} {star(50, 70, 8, 2, 4)}" fill="#fff"/>'
        + shine(46, 46, 13, 7)
        + rounded(48, 102, 34, 14, 4, "url(#red)", "#5c000c", 3)
    )


def ufo():
    lamps = "".join(
        f'<circle cx="{x}" cy="{y}" r="6" fill="url(#bulbOn)" stroke="#12402c" stroke-width="2"/>'
        for x, y in ((22, 76), (44, 83), (65, 85), (86, 83), (108, 76))
    )
    return gradients(
        saucer=("#e9d2ff", "#9b5ae0", "#3a0f7c"),
        dome=("rgba(213,251,255,0.95)", "rgba(67,200,255,0.75)"),
        slime=("#dcffa0", "#5cc025", "#1a6a10"),
    ) + symbol(
        shape("M44,92 L26,126 H104 L86,92 Z", "#fff3a0", "none", 0, opacity=0.55)
        + shape("M46,62 Q44,26 65,24 Q86,26 84,62 Z", "url(#slime)", "#0c3a08", 3)
        + eyes((57, 42), (73, 42), radius=5)
        + shape("M32,64 Q32,8 65,8 Q98,8 98,64 Z", "url(#dome)", "#0a4d8c", 4)
        + shape("M4,76 Q10,56 65,56 Q120,56 126,76 Q112,98 65,98 Q18,98 4,76 Z", "url(#saucer)", "#1c063c", 4)
        + lamps
        + shine(48, 24, 10, 5)
    )


def comet():
    return gradients(tail=("#ffffff", "#7ad7ff", "#2a4ac2")) + symbol(
        shape(
            "M118,8 Q74,26 44,58 L78,92 Q104,56 118,8 Z M84,6 Q52,26 34,54 L50,62 Z M122,50 Q106,82 78,98 L70,82 Z",
            "url(#tail)",
            "#0a2a6b",
            3,
        )
        + shape(star(46, 84, 42, 21), "url(#gold)", "#6b3300", 5)
        + shine(36, 72, 8, 5)
    )


def launch_site(game):
    """The night sky over the moon."""
    body = (
        gradients(space=("#0c0430", "#3a0f7c", "#b0389c"))
        + '<rect width="1136" height="640" fill="url(#space)"/>'
        + stars(140, 460)
    )
    for x, y, r, color in ((250, 90, 120, "#ff7bd0"), (900, 160, 170, "#5a7cff"), (560, 60, 140, "#9b5ae0")):
        body += (
            f'<radialGradient id="cloud{r}"><stop offset="0" stop-color="{color}" stop-opacity="0.5"/><stop offset="1"'
            f' stop-color="{color}" stop-opacity="0"/></radialGradient><circle cx="{x}" cy="{y}" r="{r}"'
            f' fill="url(#cloud{r})"/>'
        )
    body += (
        gradients(dust=("#e9e4ff", "#9a8ec2", "#4a3c7c"))
        + '<path d="M0,470 Q300,410 568,450 T1136,430 V640 H0 Z" fill="url(#dust)"/>'
    )
    for x, y, r in ((60, 560, 46), (250, 600, 34), (900, 590, 40), (1070, 520, 50), (140, 500, 18), (980, 500, 20)):
        body += f'<ellipse cx="{x}" cy="{y}" rx="{r}" ry="{r * 0.36:.0f}" fill="#2c2054" opacity="0.55"/>'
    return body + at(168, 170, 0.6, planet()) + at(966, 230, 0.68, rocket()) + at(168, 435, 0.6, astronaut())
