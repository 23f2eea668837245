"""Building blocks of the scenes behind the reels, and scenes made of them: each of 1136 × 640. The reels hide most of
the middle, so what is to be seen stands at the sides: up to 170 points from the edges on phones, 110 on tablets."""
import math

from draw import rounded, shape, star
from motifs import around, circle, curve, ellipse, on_circle
from sheets import alone, gradients

INK = "#241434"
FULL = 'width="1136" height="640"'


def at_layout(body):
    """For what stands where a layout has something: layouts show a scene a quarter larger, so that it covers wide
    screens."""
    return f'<g transform="translate(113.6 64) scale(0.8)">{body}</g>'


def waves(y, height, length, phase=0, step=16):
    """The upper line of something as wide as the scene."""

    def at_height(x):
        turn = math.tau * x / length
        return y + height * math.sin(turn + phase) + height * 0.4 * math.sin(turn * 2.3 + phase * 2)

    return "M0,640 " + " ".join(f"L{x},{at_height(x):.1f}" for x in range(0, 1137, step)) + " V640 Z"


# ---- The sky

SKIES = {
    "morning": ("#7ab4f4", "#ffd0dc", "#fff4c8"),
    "day": ("#1c88ec", "#7ccaff", "#e4f8ff"),
    "sunset": ("#4a2a94", "#e8507c", "#ffa64a", "#ffe89a"),
    "dusk": ("#1c1458", "#6a3ab0", "#f08ac0", "#ffdcb0"),
    "night": ("#060828", "#141c5c", "#34489c"),
    "storm": ("#1c2034", "#48506c", "#8c94a8"),
    "magic": ("#1c0a54", "#6a24b4", "#e05ad0", "#ffc0e4"),
    "green night": ("#04141c", "#0c4448", "#3c9c6c"),
}


def sky(time="day", light=(880, 110)):
    """With its sun or moon; none where the light is None."""
    dark = time in ("night", "dusk", "magic", "green night")
    body = gradients(air=SKIES[time]) + f'<rect {FULL} fill="url(#air)"/>'
    if dark:
        body += "".join(
            f'<path d="{star(i * 263 % 1136, 10 + i * 97 % 300, 2 + i % 4 * 1.8, 0.9, 4)}" fill="#fff"'
            f' opacity="{0.45 + i % 4 * 0.16:.2f}"/>'
            for i in range(84)
        )
    if light:
        x, y = light
        body += (
            '<radialGradient id="halo"><stop offset="0" stop-color="#fff8d8" stop-opacity="0.85"/><stop offset="0.4"'
            ' stop-color="#ffeaa0" stop-opacity="0.32"/><stop offset="1" stop-color="#ffe27a"'
            ' stop-opacity="0"/></radialGradient>'
            + circle(x, y, 210, "url(#halo)")
            + (
                circle(x, y, 50, "#fffbe0")
                + circle(x - 14, y - 10, 10, "#e8e0c0", opacity=0.7)
                + circle(x + 16, y + 12, 13, "#e8e0c0", opacity=0.7)
                + circle(x + 12, y - 22, 6, "#e8e0c0", opacity=0.7)
                if dark
                else circle(x, y, 48, "#fffbd0")
            )
        )
    return alone(body)


def cloud(x, y, size=1, color="#ffffff", shade="#c4dcf4", opacity=0.95):
    puffs = (
        "M-92,26 Q-112,24 -108,4 Q-102,-14 -78,-12 Q-74,-42 -42,-40 Q-22,-66 12,-52 Q34,-62 52,-38 Q82,-40 84,-12"
        " Q110,-10 108,12 Q106,26 88,26 Z"
    )
    return alone(
        gradients(puff=(color, color, shade))
        + f'<g transform="translate({x} {y}) scale({size})" opacity="{opacity}"><path d="{puffs}" fill="url(#puff)"/>'
        + curve("M-62,-8 Q-56,-30 -36,-30 M-8,-38 Q10,-46 26,-34", "#fff", 6, 0.7)
        + "</g>"
    )


def clouds(color="#ffffff", shade="#c4dcf4", opacity=0.9):
    return "".join(
        cloud(x, y, size, color, shade, opacity)
        for x, y, size in ((120, 92, 0.8), (330, 60, 0.5), (700, 52, 0.6), (1030, 170, 0.72), (230, 210, 0.44))
    )


def stars(count, lowest):
    return "".join(
        f'<circle cx="{i * 397 % 1136}" cy="{i * 211 % lowest}" r="{1 + i % 3 * 0.8:.1f}" fill="#fff" '
        f'opacity="{0.4 + i % 4 * 0.15:.2f}"/>'
        for i in range(count)
    )


def glowing_sky(game, middle="#fff"):
    """In the game's colours."""
    return gradients(air=(game.colors[1], game.colors[0], middle)) + (
        '<rect width="1136" height="640" fill="url(#air)"/>'
        '<circle cx="568" cy="210" r="360" fill="url(#glow)" opacity="0.6"/>'
    )


# ---- The land


def hills(y, colors, phase=0, height=26, length=760):
    """The colours from the ridge down. Light lies on the ridge."""
    path = waves(y, height, length, phase)
    ridge = path[path.index("L") : path.rindex(" V")].replace("L", "M", 1)
    return alone(gradients(land=colors) + f'<path d="{path}" fill="url(#land)"/>' + curve(ridge, "#fff", 4, 0.25))


def mountains(
    y,
    colors=("#c8d4f4", "#6c7cb8", "#3c4884"),
    snow="#ffffff",
    peaks=((-20, 190), (150, 260), (330, 170), (800, 180), (980, 270), (1150, 200)),
):
    """They stand on the line; each has its place and height."""
    body = gradients(rock=colors)
    for x, height in sorted(peaks, key=lambda peak: -peak[1]):
        wide, top = height * 0.82, y - height
        body += (
            f'<path d="M{x - wide:.0f},{y + 60} L{x},{top} L{x + wide:.0f},{y + 60} Z" fill="url(#rock)"/>'
            f'<path d="M{x},{top} L{x + wide:.0f},{y + 60} H{x + wide * 0.2:.0f}'
            f' L{x + wide * 0.1:.0f},{y - height * 0.4:.0f} L{x - wide * 0.05:.0f},{y - height * 0.6:.0f} Z"'
            f' fill="{colors[-1]}" opacity="0.6"/>'
        )
        if snow:
            body += (
                f'<path d="M{x},{top} L{x + wide * 0.27:.0f},{top + height * 0.36:.0f}'
                f" L{x + wide * 0.12:.0f},{top + height * 0.29:.0f} L{x + wide * 0.02:.0f},{top + height * 0.42:.0f}"
                f" L{x - wide * 0.11:.0f},{top + height * 0.29:.0f} L{x - wide * 0.26:.0f},{top + height * 0.36:.0f}"
                f' Z" fill="{snow}"/>'
            )
    return alone(body)


def sea(y, colors=("#8ce8ff", "#1c94dc", "#0c3c8c"), light=880):
    """With the light's reflection below it."""
    glints = "".join(
        curve(
            f"M{i * 173 % 1136},{y + 14 + i * 37 % (620 - y):.0f} q16,-7 32,0 q16,7 32,0", "#fff", 3, 0.16 + i % 3 * 0.1
        )
        for i in range(46)
    )
    shine_ = (
        "".join(
            ellipse(light + (-1) ** i * i * 2.4, y + 8 + i * 13, 58 - i * 3, 3.4, "#fffbd8", opacity=0.6 - i * 0.045)
            for i in range(12)
        )
        if light
        else ""
    )
    return alone(
        gradients(water=colors)
        + f'<path d="M0,{y} H1136 V640 H0 Z" fill="url(#water)"/>'
        + glints
        + shine_
        + curve(f"M0,{y} H1136", "#fff", 3, 0.4)
    )


def grass(y, color="#8ce06a", count=60, flowers=()):
    """Tufts and flowers between the line and the lower edge."""
    body = "".join(
        curve(
            f"M{i * 61 % 1136},{y + i * 23 % (634 - y)} q4,-16 -4,-24 m4,24 q5,-14 13,-18 m-13,18 q0,-16 2,-28",
            color,
            3.2,
            0.85,
        )
        for i in range(count)
    )
    for i in range(len(flowers) * 9):
        x, top = i * 149 % 1136, y + 6 + i * 47 % (626 - y)
        body += "".join(circle(u, v, 4.6, flowers[i % len(flowers)]) for u, v in around(x, top, 6, 5)) + circle(
            x, top, 3.6, "#ffd02a"
        )
    return body


TREES = {
    "green": ("#d0f47a", "#5cb42c", "#1c6c20"),
    "dark": ("#5cb07c", "#1c6c54", "#083c38"),
    "pink": ("#ffe8f4", "#ff9cc8", "#d04c8c"),
    "autumn": ("#ffe07a", "#f58a2a", "#b0340c"),
    "snow": ("#ffffff", "#dcecff", "#8cb4dc"),
    "jungle": ("#a8e85c", "#2c9444", "#0c4c34"),
}


def tree(x, base, height=260, kind="round", leaves="green", edge=INK):
    """It stands on its base. Kinds: round, pine, palm, bare."""
    s = height / 260
    trunk = shape(
        "M-13,0 Q-6,-70 -14,-130 H14 Q6,-70 15,0 Q24,6 30,8 H-28 Q-20,6 -13,0 Z", "url(#bark)", edge, 5
    ) + curve("M-2,-18 Q2,-60 -3,-100", "#fff", 4, 0.2)
    if kind == "pine":
        top = "".join(
            shape(
                (
                    f"M0,{-262 + i * 44} Q{18 + i * 9},{-216 + i * 44} {40 + i * 14},{-180 + i * 44}"
                    f" Q{20 + i * 8},{-186 + i * 44} 0,{-176 + i * 44} Q{-20 - i * 8},{-186 + i * 44}"
                    f" {-40 - i * 14},{-180 + i * 44} Q{-18 - i * 9},{-216 + i * 44} 0,{-262 + i * 44} Z"
                ),
                "url(#leaves)",
                edge,
                5,
            )
            for i in (3, 2, 1, 0)
        )
        body = (
            shape("M-12,0 V-60 H12 V0 Z", "url(#bark)", edge, 5)
            + top
            + curve(
                "M-14,-212 Q-22,-196 -30,-188 M-18,-166 Q-30,-150 -42,-142 M-24,-120 Q-38,-104 -54,-98", "#fff", 5, 0.35
            )
        )
    elif kind == "palm":
        frond = (
            "M0,0 Q34,-44 92,-26 Q116,-12 122,18 L104,4 L102,24 L86,4 L80,24 L66,2 L56,20 L46,2 L34,14 L28,2 L12,10 Z"
        )
        leaves_ = "".join(
            f'<path d="{frond}" transform="translate(30 -226) rotate({turn}) scale({-1 if flip else 1} 1)"'
            f' fill="url(#leaves)" stroke="{edge}" stroke-width="4.6" stroke-linejoin="round"/>'
            for turn, flip in ((26, False), (-26, True), (-10, False), (10, True), (-62, False), (58, True))
        )
        body = (
            shape("M-14,0 Q-10,-110 18,-226 H42 Q18,-110 18,0 Q26,6 30,8 H-26 Z", "url(#bark)", edge, 5)
            + "".join(curve(f"M{-10 + i * 3.6:.0f},{-24 - i * 26} q12,8 26,0", edge, 3, 0.5) for i in range(8))
            + leaves_
            + "".join(circle(cx, cy, 10, "#8c5424", edge, 3.6) for cx, cy in ((20, -216), (40, -214), (30, -204)))
        )
    elif kind == "bare":
        branches = (
            "M0,0 Q-8,-70 0,-120 M0,-90 Q-34,-120 -44,-176 M-28,-130 Q-58,-138 -74,-164 M0,-110 Q26,-140 30,-200"
            " M18,-140 Q54,-150 70,-190 M44,-158 Q66,-154 88,-160 M-40,-156 Q-34,-188 -20,-206 M28,-176 Q14,-200"
            " 16,-228"
        )
        body = (
            curve(branches, edge, 20)
            + curve(branches, "#5c4a6c", 10)
            + shape("M-14,2 Q-10,-50 -8,-90 H9 Q8,-50 16,2 Q26,6 32,8 H-30 Z", "url(#bark)", edge, 5)
        )
    else:
        crown = (
            "M-20,-98 Q-64,-82 -82,-114 Q-112,-138 -86,-170 Q-92,-216 -48,-222 Q-28,-262 14,-252 Q58,-264 72,-222"
            " Q110,-206 96,-166 Q112,-124 74,-108 Q46,-84 18,-98 Q0,-86 -20,-98 Z"
        )
        body = (
            trunk
            + shape(crown, "url(#leaves)", edge, 5.4)
            + curve("M-66,-172 Q-62,-200 -38,-204 M-16,-228 Q4,-240 24,-230", "#fff", 9, 0.5)
            + curve("M34,-132 Q56,-136 64,-154 M-30,-128 Q-12,-116 4,-128 M10,-176 Q28,-168 40,-180", edge, 5, 0.22)
        )
    return alone(
        gradients(bark=("#b47c4c", "#7c4a24", "#44220c"), leaves=TREES[leaves])
        + f'<g transform="translate({x} {base}) scale({s:.3f})">{body}</g>'
    )


def bush(x, base, width=130, leaves="green", berries=None):
    s = width / 130
    dots = (
        "".join(
            circle(bx, by, 5, berries, INK, 2)
            for bx, by in ((-40, -26), (-14, -44), (14, -24), (38, -38), (-20, -18), (50, -16))
        )
        if berries
        else ""
    )
    return alone(
        gradients(leaves=TREES[leaves])
        + f'<g transform="translate({x} {base}) scale({s:.3f})">'
        + shape(
            "M-64,4 Q-78,-28 -46,-36 Q-42,-66 -12,-58 Q12,-78 30,-54 Q60,-54 56,-28 Q78,-14 62,4 Z",
            "url(#leaves)",
            INK,
            5,
        )
        + curve("M-42,-24 Q-38,-42 -22,-44 M4,-54 Q16,-58 24,-48", "#fff", 6, 0.45)
        + dots
        + "</g>"
    )


def rock(x, base, width=120, colors=("#d0d4e4", "#8c90ac", "#50547c")):
    s = width / 120
    return alone(
        gradients(stone=colors)
        + f'<g transform="translate({x} {base}) scale({s:.3f})">'
        + shape("M-58,4 L-50,-30 L-22,-56 L14,-52 L44,-34 L60,4 Z", "url(#stone)", INK, 5)
        + (
            '<path d="M-22,-54 L-8,-26 L-50,-28 Z" fill="#fff" opacity="0.35"/><path d="M14,-50 L-8,-26 L4,2 H58'
            f' L43,-33 Z" fill="{INK}" opacity="0.16"/>'
        )
        + "</g>"
    )


# ---- What people built


def window_(x, y, width, height, lit=True, edge=INK):
    light = "#ffe88a" if lit else "#9cd4f4"
    return (
        (circle(x + width / 2, y + height / 2, width * 1.1, "#ffe07a", opacity=0.22) if lit else "")
        + rounded(x, y, width, height, width * 0.18, light, edge, 4)
        + curve(f"M{x + width / 2},{y} v{height} M{x},{y + height / 2} h{width}", edge, 3)
        + curve(f"M{x + 5},{y + height * 0.4:.0f} L{x + width * 0.38:.0f},{y + 6}", "#fff", 3, 0.8)
    )


def house(
    x,
    base,
    width=150,
    height=170,
    wall=("#fff4dc", "#f0d4a4"),
    roof=("#ff8a6a", "#c8342c", "#7c1014"),
    lit=False,
    edge=INK,
    door="#8c4a1c",
):
    """The place is its left lower corner. Its roof is half as high as it is wide."""
    top, peak = base - height, width * 0.52
    tiles = "".join(
        curve(
            f"M{x + width / 2 - k * width * 0.135:.0f},{top - peak + k * peak * 0.25:.0f} h{k * width * 0.27:.0f}",
            edge,
            3,
            0.3,
        )
        for k in (1, 2, 3)
    )
    w = width * 0.2
    return alone(
        gradients(wall=wall, roof=roof)
        + rounded(x + width * 0.7, top - peak * 0.86, width * 0.13, peak * 0.6, 2, "#b86048", edge, 4)
        + rounded(x, top - 4, width, height + 4, 3, "url(#wall)", edge, 5)
        + shape(
            f"M{x - 16},{top + 8} L{x + width / 2},{top - peak:.0f} L{x + width + 16},{top + 8} Z",
            "url(#roof)",
            edge,
            5,
        )
        + tiles
        + window_(x + width * 0.12, top + height * 0.16, w, w * 1.15, lit, edge)
        + window_(x + width * 0.68, top + height * 0.16, w, w * 1.15, lit, edge)
        + shape(
            (
                f"M{x + width * 0.37:.0f},{base} v{-height * 0.34:.0f} q0,{-width * 0.13:.0f}"
                f" {width * 0.13:.0f},{-width * 0.13:.0f} q{width * 0.13:.0f},0"
                f" {width * 0.13:.0f},{width * 0.13:.0f} V{base} Z"
            ),
            door,
            edge,
            4.4,
        )
        + circle(x + width * 0.57, base - height * 0.18, 3.6, "#ffd84a", edge, 1.6)
        + curve(f"M{x + width / 2 - 8:.0f},{top - peak + 14:.0f} L{x + 6},{top - 2}", "#fff", 4, 0.4)
    )


def castle(
    x, base, size=1, wall=("#fff0fa", "#d8b8e4", "#8c6cac"), roof=("#ff9ad0", "#d83c94", "#7a0c4c"), lit=True, edge=INK
):
    """Its middle is at x. Of size 1 it is 250 wide and 330 high."""

    def tower(tx, width, height, cap):
        return (
            rounded(tx - width / 2, -height, width, height, 2, "url(#wall)", edge, 4.4)
            + shape(
                (
                    f"M{tx - width * 0.68:.0f},{-height + 4} L{tx},{-height - cap}"
                    f" L{tx + width * 0.68:.0f},{-height + 4} Z"
                ),
                "url(#roof)",
                edge,
                4.4,
            )
            + curve(f"M{tx - 3},{-height - cap * 0.7:.0f} L{tx - width * 0.42:.0f},{-height - 8}", "#fff", 4, 0.45)
            + curve(f"M{tx},{-height - cap} v-20", edge, 3.4)
            + shape(f"M{tx},{-height - cap - 21} l20,6 l-20,7 Z", "url(#gold)", edge, 2.6)
            + rounded(tx - 7, -height + 20, 14, 24, 7, "#ffe88a" if lit else "#5c4a8c", edge, 3.4)
        )

    merlons = "".join(rounded(k, -112, 15, 18, 1, "url(#wall)", edge, 4) for k in range(-76, 70, 27))
    return alone(
        gradients(wall=wall, roof=roof)
        + f'<g transform="translate({x} {base}) scale({size})">'
        + tower(0, 58, 226, 82)
        + tower(-58, 42, 176, 64)
        + tower(58, 42, 176, 64)
        + merlons
        + rounded(-84, -98, 168, 98, 2, "url(#wall)", edge, 4.4)
        + tower(-100, 46, 128, 62)
        + tower(100, 46, 128, 62)
        + shape("M-24,0 V-46 Q-22,-72 0,-72 Q22,-72 24,-46 V0 Z", "#4a2a5c", edge, 4.4)
        + curve("M-14,0 V-56 M0,0 V-68 M14,0 V-56 M-22,-22 H22 M-22,-44 H22", "#c8a4d8", 3)
        + "</g>"
    )


def lamp(x, base, height=230, light="#fff0a0"):
    """In a street."""
    top = base - height
    return (
        circle(x, top + 20, 80, "url(#glow)", opacity=0.85)
        + rounded(x - 5, top + 40, 10, height - 40, 3, "#3c4468", INK, 3.6)
        + rounded(x - 16, base - 14, 32, 14, 4, "#3c4468", INK, 3.6)
        + curve(f"M{x - 18},{top + 62} H{x + 18}", INK, 7)
        + curve(f"M{x - 18},{top + 62} H{x + 18}", "#5c6894", 3)
        + shape(f"M{x - 12},{top + 40} L{x - 19},{top + 4} H{x + 19} L{x + 12},{top + 40} Z", light, INK, 4)
        + shape(f"M{x - 24},{top + 5} L{x},{top - 18} L{x + 24},{top + 5} Z", "#3c4468", INK, 4)
        + curve(f"M{x - 8},{top + 30} L{x - 11},{top + 12}", "#fff", 4)
    )


def column(x, base, height=360, width=56, colors=("#ffffff", "#e4dcf0", "#a898c4"), edge=INK):
    """The gold of its rings is the light of the hall."""
    top, left = base - height, x - width / 2
    flutes = "".join(curve(f"M{left + width * k:.0f},{top + 40} V{base - 34}", edge, 3, 0.2) for k in (0.25, 0.5, 0.75))
    return (
        '<linearGradient id="marble"><stop offset="0" stop-color="%s"/><stop offset="0.35" stop-color="%s"/>'
        '<stop offset="1" stop-color="%s"/></linearGradient>' % (colors[1], colors[0], colors[2])
        + rounded(left, top + 30, width, height - 50, 2, "url(#marble)", edge, 4.4)
        + flutes
        + rounded(left - 12, top, width + 24, 18, 4, "url(#marble)", edge, 4.4)
        + rounded(left - 6, top + 18, width + 12, 16, 6, "url(#gold)", edge, 4)
        + rounded(left - 6, base - 36, width + 12, 14, 6, "url(#gold)", edge, 4)
        + rounded(left - 12, base - 24, width + 24, 24, 4, "url(#marble)", edge, 4.4)
    )


def curtain(colors=("#ff6a6a", "#c81430", "#5c0014"), width=210, edge="#2c0008"):
    """At both sides, held back by golden cords, and a pelmet above."""
    folds = width / 5
    side = "".join(
        f'<path d="M{k * folds:.0f},-4 H{(k + 1) * folds + 2:.0f} Q{(k + 1) * folds - k * 8:.0f},260'
        f" {(k + 1) * folds * 0.5:.0f},400 Q{(k + 1) * folds * 0.62:.0f},520 {(k + 1) * folds * 0.72:.0f},640"
        f" H{k * folds * 0.72:.0f} Q{k * folds * 0.62:.0f},520 {k * folds * 0.5:.0f},400"
        f' Q{k * folds - k * 8:.0f},260 {k * folds:.0f},-4 Z" fill="url(#fold)" stroke="{edge}" stroke-width="2.4"/>'
        for k in range(4, -1, -1)
    )
    side += shape(
        (
            f"M-6,388 Q{width * 0.3:.0f},414 {width * 0.54:.0f},386 L{width * 0.55:.0f},404 Q{width * 0.3:.0f},434"
            " -6,408 Z"
        ),
        "url(#gold)",
        "#5d2a04",
        3.4,
    ) + "".join(curve(f"M{width * 0.48 + k * 5:.0f},406 v34", "#ffd24a", 4) for k in range(3))
    pelmet = "".join(
        shape(f"M{x},-6 H{x + 142} V38 Q{x + 71},104 {x},38 Z", "url(#cloth)", edge, 4)
        + curve(f"M{x + 2},42 Q{x + 71},106 {x + 140},42", "#ffd24a", 6)
        + curve(f"M{x + 24},4 Q{x + 30},40 {x + 52},64 M{x + 118},4 Q{x + 112},40 {x + 90},64", edge, 3, 0.35)
        for x in range(0, 1136, 142)
    )
    return alone(
        gradients(cloth=colors)
        + f'<linearGradient id="fold"><stop offset="0" stop-color="{colors[2]}"/><stop offset="0.45"'
        f' stop-color="{colors[0]}"/><stop offset="0.7" stop-color="{colors[1]}"/><stop offset="1"'
        f' stop-color="{colors[2]}"/></linearGradient>'
        + side
        + f'<g transform="translate(1136 0) scale(-1 1)">{side}</g>'
        + pelmet
    )


def spotlight(x, y, towards, color="#fff6c0", width=130):
    """A beam from the place to a point on the floor."""
    tx, ty = towards
    return alone(
        '<linearGradient id="beam" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="%s"'
        ' stop-opacity="0.75"/><stop offset="1" stop-color="%s" stop-opacity="0.06"/></linearGradient>' % (color, color)
        + f'<path d="M{x - 10},{y} L{tx - width / 2:.0f},{ty} H{tx + width / 2:.0f} L{x + 10},{y} Z"'
        ' fill="url(#beam)"/>'
        + ellipse(tx, ty, width / 2, width * 0.13, color, opacity=0.45)
        + circle(x, y, 13, color, INK, 4)
    )


def boards(y=500, colors=("#f0b068", "#a85c20", "#5c2a0a")):
    """The floor of a stage or a room, towards its far end."""
    return alone(
        gradients(wood=colors)
        + f'<rect y="{y}" width="1136" height="{640 - y}" fill="url(#wood)"/>'
        + curve(" ".join(f"M{568 + (k * 56)},{y} L{568 + k * 120},640" for k in range(-11, 12)), "#3c1804", 3, 0.45)
        + curve(f"M0,{y} H1136", "#fff", 4, 0.35)
    )


def tiles(y=470, light="#f0e0ff", dark="#8c5cc0"):
    """A shining floor."""
    rows = [y + (640 - y) * (k / 6) ** 1.6 for k in range(7)]
    body = f'<rect y="{y}" width="1136" height="{640 - y}" fill="{light}"/>'
    for row, (top, low) in enumerate(zip(rows, rows[1:])):
        for k in range(-12, 12):
            if (k + row) % 2:
                a, b = 56 + (top - y) * 0.6, 56 + (low - y) * 0.6
                body += (
                    f'<path d="M{568 + k * a:.0f},{top:.0f} h{a:.0f} L{568 + (k + 1) * b:.0f},{low:.0f} h{-b:.0f} Z"'
                    f' fill="{dark}"/>'
                )
    return (
        body
        + f'<rect y="{y}" width="1136" height="{640 - y}" fill="url(#shine)" opacity="0.35"/>'
        + curve(f"M0,{y} H1136", "#fff", 4, 0.5)
    )


def chandelier(x, y, size=1):
    arms = "".join(
        curve(f"M0,30 Q{k * 0.6:.0f},{70 - abs(k) * 0.1:.0f} {k},28", "#5d2a04", 10)
        + curve(f"M0,30 Q{k * 0.6:.0f},{70 - abs(k) * 0.1:.0f} {k},28", "#ffd24a", 5)
        for k in (-92, -48, 48, 92)
    )
    candles = "".join(
        circle(k, -4, 34, "url(#glow)", opacity=0.9)
        + rounded(k - 5, 4, 10, 24, 2, "#fffdf0", "#5d2a04", 2.6)
        + f'<path d="M{k},-18 q8,12 0,20 q-8,-8 0,-20 Z" fill="#ffb21e"/>'
        + circle(k, 40, 5, "#d8f4ff", "#5a8cb8", 2)
        for k in (-92, -48, 0, 48, 92)
    )
    return (
        f'<g transform="translate({x} {y}) scale({size})">'
        + curve("M0,-200 V20", "#5d2a04", 7)
        + curve("M0,-200 V20", "#ffd24a", 3)
        + arms
        + shape("M-14,20 H14 L20,48 Q0,74 -20,48 Z", "url(#gold)", "#5d2a04", 4)
        + candles
        + "</g>"
    )


def lights(y=60, sag=50, colors=("#ffe27a", "#ff7a9c", "#7ad8ff", "#a8f07a")):
    """Lamps on strings above a fair."""
    body = ""
    for row, x in enumerate((0, 284, 568, 852)):
        body += curve(f"M{x},{y} Q{x + 142},{y + sag * 2} {x + 284},{y}", INK, 3.4)
        for k in range(1, 8):
            t = k / 8
            lx, ly, color = x + 284 * t, y + sag * 4 * t * (1 - t), colors[(k + row) % len(colors)]
            body += (
                circle(lx, ly + 10, 20, color, opacity=0.28)
                + circle(lx, ly + 10, 8.4, color, INK, 2.6)
                + circle(lx - 2.4, ly + 7, 2.4, "#fff")
            )
    return body


# ---- Scenes. A game may take one as it is, or put its own symbols into it by at()


def meadow(game=None):
    return (
        sky("day")
        + clouds()
        + hills(330, ("#a8dcb4", "#6cb894"), 0.6)
        + hills(390, ("#b8ec7a", "#5cb444"), 2.2)
        + tree(96, 500, 300)
        + tree(1046, 500, 270, leaves="pink")
        + hills(480, ("#a4e45c", "#3c9c34", "#1c6c2c"), 4, 14)
        + bush(206, 530, 120, berries="#ff5a6a")
        + bush(936, 540, 130, berries="#ffd84a")
        + grass(520, flowers=("#fff", "#ff8cc4", "#ffe27a"))
    )


def forest(game=None):
    far = "".join(tree(x, 440, 240 + x * 7 % 60, "pine", "dark") for x in (20, 300, 380, 760, 850, 1110))
    return (
        sky("morning", (568, 160))
        + far
        + hills(430, ("#8cd46c", "#2c8444"), 1)
        + tree(70, 530, 400, leaves="dark")
        + tree(216, 540, 270, "pine")
        + tree(1070, 530, 390, leaves="dark")
        + tree(926, 540, 280, "pine")
        + hills(520, ("#7ccc4c", "#1c6c34", "#0c4028"), 3, 10)
        + "".join(spotlight(x, -20, (x + 80, 600), "#fffbd0", 160) for x in (220, 780))
        + grass(545, "#a8e86c", flowers=("#fff", "#c88cff"))
    )


def jungle(game=None, ruin=True):
    vines = "".join(
        curve(f"M{x},-10 Q{x + 24},{y / 2} {x - 6},{y}", "#0c4c34", 11)
        + curve(f"M{x},-10 Q{x + 24},{y / 2} {x - 6},{y}", "#4cb04c", 5)
        for x, y in ((130, 260), (186, 170), (964, 200), (1010, 290), (60, 180))
    )
    temple = "".join(
        rounded(568 - w / 2, 420 - (k + 1) * 44, w, 46, 3, ("#d8c89c", "#c4b080")[k % 2], INK, 4)
        for k, w in enumerate((420, 330, 240, 150))
    )
    return (
        sky("morning", (568, 120))
        + mountains(400, ("#8cd8c0", "#4ca494", "#2c7c74"), None)
        + (temple if ruin else "")
        + hills(400, ("#8cd86c", "#2c8c4c"), 2)
        + tree(92, 560, 430, "palm", "jungle")
        + tree(206, 560, 290, "palm", "jungle")
        + tree(1016, 560, 430, "palm", "jungle")
        + tree(900, 560, 280, "palm", "jungle")
        + hills(530, ("#5cc44c", "#146c3c", "#083c2c"), 4, 12)
        + bush(60, 580, 170, "jungle", "#ff5a3c")
        + bush(1080, 590, 180, "jungle", "#ffb41c")
        + vines
        + grass(560, "#8ce85c")
    )


def desert(game=None):
    def pyramid(x, base, size):
        return (
            shape(f"M{x - size},{base} L{x},{base - size * 1.05:.0f} L{x + size},{base} Z", "url(#sand)", "#7c4410", 5)
            + (
                f'<path d="M{x},{base - size * 1.05:.0f} L{x + size},{base} H{x + size * 0.22:.0f} Z"'
                ' fill="#8c4c14"'
                ' opacity="0.45"/>'
            )
            + curve(
                " ".join(
                    f"M{x - size * k:.0f},{base - size * 1.05 * (1 - k):.0f} H{x + size * k:.0f}"
                    for k in (0.2, 0.4, 0.6, 0.8)
                ),
                "#7c4410",
                3,
                0.35,
            )
        )

    return (
        sky("sunset", (300, 170))
        + alone(
            gradients(sand=("#fff0b0", "#f5b85c", "#c87c2c"))
            + pyramid(980, 450, 200)
            + pyramid(800, 450, 110)
            + pyramid(100, 450, 130)
        )
        + hills(440, ("#ffe09a", "#e8a04c", "#b8682c"), 1, 18, 900)
        + tree(216, 540, 230, "palm", "green")
        + tree(70, 560, 300, "palm", "green")
        + tree(930, 560, 240, "palm", "green")
        + hills(530, ("#ffd07a", "#d08838", "#8c4c1c"), 3.4, 14, 700)
    )


def beach(game=None):
    return (
        sky("day", (240, 120))
        + clouds()
        + sea(350, light=240)
        + alone(
            gradients(sand=("#fff4c8", "#f5d48c", "#d8a458"))
            + f'<path d="{waves(500, 16, 900, 1)}" fill="#ffffff" opacity="0.8"/><path d="{waves(512, 16, 900, 1)}"'
            ' fill="url(#sand)"/>'
        )
        + tree(80, 560, 420, "palm")
        + tree(1010, 570, 400, "palm")
        + tree(200, 580, 240, "palm")
        + rock(930, 560, 110)
        + rock(1090, 600, 130)
    )


def underwater(game=None):
    def weed(x, h, c):
        return curve(
            f"M{x},640 q-26,{-h * 0.25:.0f} 0,{-h * 0.5:.0f} q26,{-h * 0.25:.0f} 0,{-h * 0.5:.0f}", INK, 21
        ) + curve(f"M{x},640 q-26,{-h * 0.25:.0f} 0,{-h * 0.5:.0f} q26,{-h * 0.25:.0f} 0,{-h * 0.5:.0f}", c, 13)

    def coral(x, c):
        return curve(
            (
                f"M{x},600 V500 M{x},560 q-44,-10 -44,-66 M{x},540 q40,-10 40,-70 M{x - 44},510 q-20,-8 -22,-34"
                f" M{x + 40},490 q18,-8 22,-30"
            ),
            INK,
            27,
        ) + curve(
            (
                f"M{x},600 V500 M{x},560 q-44,-10 -44,-66 M{x},540 q40,-10 40,-70 M{x - 44},510 q-20,-8 -22,-34"
                f" M{x + 40},490 q18,-8 22,-30"
            ),
            c,
            18,
        )

    return (
        alone(gradients(deep=("#a8fff4", "#24b4e0", "#0c50a8", "#081c5c")) + f'<rect {FULL} fill="url(#deep)"/>')
        + "".join(spotlight(x, -24, (x + 60, 620), "#e8fffa", 190) for x in (120, 420, 860))
        + alone(
            gradients(floor=("#f8e8b0", "#c8a468", "#7c6c6c"))
            + f'<path d="{waves(560, 14, 800, 1)}" fill="url(#floor)"/>'
        )
        + "".join(
            weed(*w)
            for w in (
                (30, 330, "#3cb45c"),
                (70, 250, "#7cd44c"),
                (230, 190, "#3cb45c"),
                (1104, 340, "#3cb45c"),
                (1064, 240, "#7cd44c"),
                (900, 180, "#3cb45c"),
            )
        )
        + coral(150, "#ff6a8c")
        + coral(984, "#ff9a3c")
        + rock(110, 628, 170)
        + rock(1030, 630, 160)
        + "".join(
            circle(40 + i * 137 % 1060, 60 + i * 83 % 480, 4 + i % 4 * 3, "#fff", "#fff", 1.6, 0.34) for i in range(34)
        )
    )


def alps(game=None):
    return (
        sky("day")
        + clouds()
        + mountains(430)
        + hills(420, ("#a8dc7c", "#4c9c54"), 1)
        + "".join(tree(x, 480, h, "pine", "dark") for x, h in ((40, 260), (250, 170), (1100, 270), (890, 170)))
        + house(84, 520, 130, 96, ("#d89c5c", "#9c5c2c"), ("#8c5c3c", "#4c2c1c"))
        + house(936, 520, 130, 96, ("#d89c5c", "#9c5c2c"), ("#8c5c3c", "#4c2c1c"))
        + hills(506, ("#a4e45c", "#3c9c34", "#1c6c2c"), 4, 10)
        + grass(536, flowers=("#fff", "#ffe27a", "#7a9cff"))
    )


def fairy_castle(game=None):
    return (
        sky("magic", (250, 130))
        + clouds("#ffd8f4", "#c88ce0", 0.7)
        + mountains(420, ("#c87cd8", "#7c3cac", "#4c1c7c"), "#ffe8ff")
        + castle(970, 470, 1.05)
        + hills(440, ("#8cd8c0", "#3c8c94"), 1.4)
        + tree(90, 530, 300, leaves="pink")
        + tree(216, 540, 190, leaves="pink")
        + hills(510, ("#7cd08c", "#24746c", "#103c4c"), 3, 12)
        + grass(540, "#b8f4c0", flowers=("#fff", "#ff9cd8", "#ffe27a"))
    )


def ballroom(game=None):
    panes = "".join(
        shape(f"M{x},440 V170 Q{x},100 {x + 60},100 Q{x + 120},100 {x + 120},170 V440 Z", "url(#evening)", "#5d2a04", 5)
        + curve(f"M{x + 60},100 V440 M{x},200 H{x + 120} M{x},290 H{x + 120} M{x},380 H{x + 120}", "#ffd24a", 5)
        for x in (100, 916, 330, 686)
    )
    return (
        alone(
            gradients(wall=("#7c2c8c", "#c85cac", "#f0a4c0"), evening=("#1c2478", "#5c5cd0", "#c8a4f4"))
            + f'<rect {FULL} fill="url(#wall)"/>'
            + panes
        )
        + curve("M0,452 H1136", "#5d2a04", 20)
        + curve("M0,452 H1136", "#ffd24a", 12)
        + tiles(464)
        + alone(column(60, 560, 560))
        + alone(column(252, 540, 540, 44))
        + alone(column(1076, 560, 560))
        + alone(column(884, 540, 540, 44))
        + chandelier(156, 110, 0.86)
        + chandelier(980, 110, 0.86)
        + chandelier(568, 70, 0.9)
    )


def theatre(game=None):
    return (
        alone(
            '<radialGradient id="back" cx="0.5" cy="0.6" r="0.7"><stop offset="0" stop-color="#ff9c5c"/>'
            '<stop offset="0.45" stop-color="#b02c6c"/><stop offset="1" stop-color="#2c0844"/></radialGradient>'
            + f'<rect {FULL} fill="url(#back)"/>'
        )
        + boards(520)
        + "".join(
            spotlight(x, 70, t, c, 170)
            for x, t, c in (
                (330, (180, 580), "#ffe27a"),
                (806, (956, 580), "#ffe27a"),
                (240, (420, 590), "#ff9ce0"),
                (896, (716, 590), "#8ce0ff"),
            )
        )
        + curtain()
        + "".join(
            circle(x, 626, 24, "url(#glow)") + circle(x, 628, 11, "url(#bulbOn)", "#5d2a04", 3)
            for x in range(30, 1136, 60)
        )
    )


def town(game=None):
    roofs = (("#ff8a6a", "#c8342c", "#7c1014"), ("#7cc4e8", "#2c6cac", "#103468"), ("#a8d86c", "#4c9434", "#1c541c"))
    far = "".join(
        house(x, 450, 96, 120 + x * 3 % 50, ("#c8a4d4", "#9c74b4"), ("#8c5ca4", "#5c3480"), True)
        for x in (250, 372, 494, 620, 744, 850)
    )
    return (
        sky("dusk", (700, 110))
        + far
        + house(-30, 540, 150, 270, ("#ffe8b8", "#e8b474"), roofs[0], True)
        + house(130, 530, 116, 200, ("#e0f0ff", "#a4c4e8"), roofs[1], True)
        + house(1016, 540, 150, 270, ("#ffd8dc", "#e89ca8"), roofs[1], True)
        + house(890, 530, 116, 200, ("#fff0c8", "#e4c07c"), roofs[2], True)
        + alone(
            gradients(paving=("#b89cc8", "#74588c", "#3c2854"))
            + '<rect y="528" width="1136" height="112" fill="url(#paving)"/>'
            + curve(
                " ".join(f"M{568 + k * 50},530 L{568 + k * 100},640" for k in range(-12, 13))
                + " M0,556 H1136 M0,592 H1136",
                "#2c1844",
                3,
                0.4,
            )
        )
        + lamp(126, 572, 270)
        + lamp(1012, 572, 270)
    )


def city(game=None):
    """At night."""

    def tower(x, width, height, color, spire=False):
        panes = "".join(
            f'<rect x="{x + 10 + c * 17}" y="{560 - height + 16 + r * 24}" width="9" height="13" rx="1.5"'
            f' fill="{("#ffe88a", "#ffe88a", "#5c74c8", "#a8e8ff")[(c * 5 + r * 3 + x) % 4]}" opacity="0.95"/>'
            for c in range((width - 14) // 17)
            for r in range((height - 24) // 24)
        )
        return (
            (
                curve(f"M{x + width / 2},{560 - height} v-60", INK, 7)
                + circle(x + width / 2, 500 - height, 6, "#ff4a5c")
                if spire
                else ""
            )
            + rounded(x, 560 - height, width, height + 90, 4, color, INK, 4.4)
            + panes
        )

    return (
        sky("magic", (860, 100))
        + "".join(
            tower(x, 74, h, "#4c2c94")
            for x, h in ((250, 250), (340, 320), (440, 230), (620, 300), (720, 240), (810, 290))
        )
        + tower(-10, 110, 440, "#2c2474", True)
        + tower(108, 84, 330, "#3c1c74")
        + tower(196, 66, 230, "#2c2474")
        + tower(1036, 110, 450, "#2c2474", True)
        + tower(944, 84, 340, "#3c1c74")
        + tower(870, 66, 220, "#2c2474")
        + alone(gradients(road=("#4c3c7c", "#1c1440")) + '<rect y="560" width="1136" height="80" fill="url(#road)"/>')
        + curve("M0,562 H1136", "#ffd24a", 4, 0.7)
        + "".join(rounded(x, 598, 70, 7, 3, "#ffe88a") for x in range(20, 1136, 140))
    )


def winter(game=None):
    flakes = "".join(circle(i * 173 % 1136, i * 89 % 620, 2 + i % 4 * 1.5, "#fff", opacity=0.75) for i in range(110))
    red, snow = ("#ff8a6a", "#c8342c", "#7c1014"), ("#ffffff", "#e4f2ff", "#a4c8ec")
    return (
        sky("night", (300, 110))
        + mountains(420, ("#a4b8ec", "#4c64b0", "#28387c"))
        + hills(420, ("#f0f8ff", "#a4c4ec"), 1)
        + "".join(tree(x, 500, h, "pine", "snow") for x, h in ((30, 300), (238, 220), (1106, 310), (892, 210)))
        + house(80, 530, 134, 116, ("#c8845c", "#84482c"), snow, True, door=red[1])
        + house(930, 530, 134, 116, ("#c8845c", "#84482c"), snow, True, door="#2c8c4c")
        + hills(516, ("#ffffff", "#cce4fc", "#84acdc"), 4, 10)
        + flakes
    )


def graveyard(game=None):
    """For Halloween."""
    stones = "".join(
        shape(f"M{x - 26},586 V528 Q{x - 24},500 {x},500 Q{x + 24},500 {x + 26},528 V586 Z", "#8c90ac", INK, 4.6)
        + curve(f"M{x},516 V548 M{x - 10},527 H{x + 10}", INK, 5, 0.55)
        for x in (60, 176, 960, 1078)
    )
    manor = (
        rounded(900, 270, 130, 200, 2, "#2c1c4c", INK, 4)
        + rounded(1010, 200, 70, 270, 2, "#34205c", INK, 4)
        + shape("M886,276 L965,196 L1044,276 Z M998,206 L1045,110 L1092,206 Z", "#1c1034", INK, 4)
        + "".join(
            window_(x, y, 26, 36) for x, y in ((922, 310), (976, 310), (1032, 250), (922, 380), (976, 380), (1032, 330))
        )
    )
    bats = "".join(
        '<path d="M0,0 Q-8,-14 -26,-12 Q-20,-4 -22,4 Q-12,-2 -6,8 L0,4 L6,8 Q12,-2 22,4 Q20,-4 26,-12 Q8,-14 0,0 Z"'
        f' transform="translate({x} {y}) scale({s})" fill="#14082c"/>'
        for x, y, s in ((300, 90, 1.2), (210, 180, 0.8), (420, 60, 0.7), (800, 150, 1), (90, 250, 0.9))
    )
    return (
        sky("green night", (250, 140))
        + bats
        + manor
        + hills(440, ("#3c7c64", "#14403c"), 1.2)
        + tree(110, 540, 330, "bare")
        + tree(900, 550, 210, "bare")
        + hills(520, ("#2c6c54", "#0c3430", "#061c20"), 3, 12)
        + stones
        + "".join(cloud(x, y, 1.1, "#d8fff0", "#7cc4a8", 0.22) for x, y in ((200, 600), (640, 610), (1000, 600)))
    )


def frontier(game=None):
    """Of the Wild West."""

    def mesa(x, w, h):
        return shape(
            f"M{x - w},450 L{x - w * 0.7:.0f},{450 - h} H{x + w * 0.7:.0f} L{x + w},450 Z", "url(#mesa)", "#5c1c10", 4.6
        ) + curve(
            (
                f"M{x - w * 0.78:.0f},{450 - h * 0.7:.0f} H{x + w * 0.78:.0f}"
                f" M{x - w * 0.88:.0f},{450 - h * 0.4:.0f} H{x + w * 0.88:.0f}"
            ),
            "#ffc88c",
            6,
            0.35,
        )

    def cactus(x, base, s):
        return (
            f'<g transform="translate({x} {base}) scale({s})">'
            + "".join(
                curve("M0,0 V-150 M0,-50 H-40 V-96 M0,-70 H40 V-120", c, w)
                for c, w in ((INK, 36), ("#3c9c4c", 26), ("#7cd46c", 5))
            )
            + "</g>"
        )

    return (
        sky("sunset", (820, 150))
        + alone(
            gradients(mesa=("#ff9c6a", "#c8503c", "#84282c"))
            + mesa(120, 130, 200)
            + mesa(330, 80, 120)
            + mesa(1010, 150, 230)
            + mesa(760, 90, 100)
        )
        + hills(440, ("#ffcc8c", "#d8843c", "#a0501c"), 2, 12)
        + cactus(86, 560, 1.35)
        + cactus(214, 570, 0.8)
        + cactus(1040, 560, 1.4)
        + cactus(910, 580, 0.85)
        + hills(550, ("#f5b46c", "#b8642c", "#743410"), 4, 8)
        + rock(150, 604, 70, ("#ffc48c", "#c8744c", "#843c2c"))
        + rock(980, 604, 90, ("#ffc48c", "#c8744c", "#843c2c"))
    )


def olympus(game=None):
    """Above the clouds."""
    return (
        sky("morning", (568, 150))
        + clouds("#ffffff", "#ffc8dc")
        + "".join(
            alone(column(x, 520, h, w)) for x, h, w in ((70, 430, 62), (206, 380, 48), (1066, 430, 62), (930, 380, 48))
        )
        + shape("M-20,96 H256 L244,66 H-20 Z M1156,96 H880 L892,66 H1156 Z", "#f4ecfc", INK, 4.6)
        + curve("M0,82 H246 M1136,82 H890", "#ffd24a", 6)
        + "".join(
            cloud(x, y, s, "#ffffff", "#e8c4ec", 1)
            for x, y, s in (
                (60, 540, 1.5),
                (300, 570, 1.3),
                (560, 590, 1.5),
                (820, 570, 1.3),
                (1080, 540, 1.5),
                (180, 620, 1.6),
                (700, 640, 1.7),
                (980, 620, 1.6),
                (440, 640, 1.5),
            )
        )
    )


def fairground(game=None):
    def tent(x, base, w, a, b):
        stripes = "".join(
            f'<path d="M{x},{base - w * 1.35:.0f} L{x - w + k * w / 4:.0f},{base - w * 0.62:.0f} h{w / 4:.0f} Z"'
            f' fill="{a if k % 2 else b}"/><rect x="{x - w * 0.86 + k * w * 0.215:.0f}" y="{base - w * 0.62:.0f}"'
            f' width="{w * 0.216:.0f}" height="{w * 0.62:.0f}" fill="{a if k % 2 else b}"/>'
            for k in range(8)
        )
        return (
            stripes
            + shape(f"M{x},{base - w * 1.35:.0f} L{x - w},{base - w * 0.62:.0f} H{x + w} Z", "none", INK, 5)
            + rounded(x - w * 0.86, base - w * 0.62, w * 1.72, w * 0.62, 2, "none", INK, 5)
            + shape(
                f"M{x - w * 0.2:.0f},{base} L{x},{base - w * 0.5:.0f} L{x + w * 0.2:.0f},{base} Z", "#3c1444", INK, 4
            )
            + curve(f"M{x},{base - w * 1.35:.0f} v-36", INK, 5)
            + shape(f"M{x},{base - w * 1.35 - 37:.0f} l34,11 l-34,12 Z", "url(#gold)", INK, 3.6)
        )

    x, y, r = 990, 260, 150
    wheel = (
        "".join(
            curve(f"M{x},{y} L{on_circle(x, y, r, a, 0)}", "#ffd24a", 4) for a in (math.tau * k / 12 for k in range(12))
        )
        + circle(x, y, r, "none", INK, 13)
        + circle(x, y, r, "none", "#ff7ac0", 7)
        + circle(x, y, r * 0.6, "none", "#ff7ac0", 4)
    )
    wheel += (
        curve(f"M{x},{y} L{x - 86},470 M{x},{y} L{x + 86},470", INK, 15)
        + curve(f"M{x},{y} L{x - 86},470 M{x},{y} L{x + 86},470", "#8cd4ff", 8)
        + circle(x, y, 17, "url(#gold)", INK, 4.4)
    )
    wheel += "".join(
        shape(f"M{cx - 17:.0f},{cy:.0f} h34 q-2,26 -17,26 q-15,0 -17,-26 Z", c, INK, 3.6)
        for cx, cy, c in (
            (
                x + r * math.cos(math.tau * k / 8),
                y + r * math.sin(math.tau * k / 8),
                ("#ff5a5a", "#ffd23a", "#5ac8f0", "#8cdc4a")[k % 4],
            )
            for k in range(8)
        )
    )
    return (
        sky("dusk", None)
        + wheel
        + hills(450, ("#8c6cc0", "#4c3484"), 1, 12)
        + tent(120, 530, 126, "#ff5a6a", "#fff8ec")
        + tent(1010, 540, 96, "#4ab4f0", "#fff8ec")
        + hills(522, ("#8cd46c", "#2c8444", "#14503c"), 3, 8)
        + lights()
        + grass(550, "#b8f08c", 40)
    )
