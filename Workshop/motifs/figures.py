"""Whole figures. standing() dresses any of the people from head to foot by what his portrait wears:
people.cowgirl(standing), or people.cowgirl(partial(standing, arms=("hip", "wave"))). It draws in a box of 240 × 400,
where they stand on (120, 385); placed() puts them somewhere else. Behind a counter or a table, the lower half is hidden
by that."""
import math

from draw import rounded, shape, star
from motifs import animals, circle, curve, ellipse
from motifs.people import SKIN, person
from motifs.wardrobe import blossom
from sheets import alone, gradients

GROUND = 335  # in a portrait's measures, whose chin is at 106

# ---- Limbs


def on_way(a, b, part):
    return a[0] + (b[0] - a[0]) * part, a[1] + (b[1] - a[1]) * part


def bent(joints):
    """Points along a limb, which bends softly at its middle joint."""
    start, middle, end = joints
    a, b = on_way(start, middle, 0.62), on_way(middle, end, 0.38)
    bow = [on_way(on_way(a, middle, i / 6), on_way(middle, b, i / 6), i / 6) for i in range(7)]
    return [start, on_way(start, a, 0.5), *bow, on_way(b, end, 0.5), end]


def strip(points, widths, low, high, round_start=False):
    """What lies beside the middle line, from `low` to `high`, where -1 and 1 are the limb's edges."""
    sides = ([], [])
    for i, (x, y) in enumerate(points):
        before, after = points[max(0, i - 1)], points[min(len(points) - 1, i + 1)]
        length = math.dist(before, after) or 1
        across = (before[1] - after[1]) / length, (after[0] - before[0]) / length
        part = i / (len(points) - 1) * (len(widths) - 1)
        width = widths[int(part)] + (widths[min(int(part) + 1, len(widths) - 1)] - widths[int(part)]) * (part % 1)
        for side, edge in zip(sides, (low, high)):
            side.append((x + across[0] * width * edge, y + across[1] * width * edge))
    cap = []
    if round_start:
        (x, y), direction = points[0], math.atan2(points[1][1] - points[0][1], points[1][0] - points[0][0])
        cap = [
            (x + widths[0] * math.cos(direction + a), y + widths[0] * math.sin(direction + a))
            for a in (math.radians(d) for d in range(120, 241, 30))
        ]
    return "M" + " L".join(f"{x:.1f},{y:.1f}" for x, y in (*sides[0], *sides[1][::-1], *cap)) + " Z"


def limb(joints, widths, fill, edge, folds=True):
    """An arm or a leg in cloth or skin: light at its left, shade at its right, folds where it bends."""
    points = bent(joints)
    # The light comes from the left, wherever the limb points to.
    lit = 1 if joints[0][1] <= joints[2][1] else -1
    drawn = (
        shape(strip(points, widths, -1, 1, True), fill, edge, 3.6)
        + f'<path d="{strip(points, widths, *sorted((-0.9 * lit, -0.3 * lit)))}" fill="{edge}" opacity="0.28"/>'
        + f'<path d="{strip(points[1:], widths, *sorted((0.35 * lit, 0.62 * lit)))}" fill="#fff" opacity="0.28"/>'
    )
    if folds:
        x, y = points[5]
        w = widths[1]
        drawn += curve(
            f"M{x - w * 0.8:.1f},{y - 3:.1f} q{w * 0.7:.1f},4 {w * 1.1:.1f},1 M{x + w * 0.8:.1f},{y + 5:.1f}"
            f" q{-w * 0.6:.1f},3 {-w:.1f},0",
            edge,
            2,
            0.6,
        )
    return drawn


# A hand in its own measures: the wrist is at its left, the thumb above.
HANDS = {
    "relaxed": (
        "M-3,-6.5 Q4,-9 8,-7.5 Q12,-12 16,-9 Q17,-6 13,-3.5 Q20,-2 21,2 Q20,8 13,8.5 Q4,9 -3,6 Z",
        "M12,3.5 Q16,4 20,3 M9,-3 Q11,-2 13,-3.5",
    ),
    "open": (
        (
            "M-3,-6 Q2,-8 5,-10 Q7,-17 11,-16.5 Q14,-15 11.5,-8.5 L21,-13 Q26,-13 24,-9 L16,-4.5 L27,-5"
            " Q30,-2.5 26.5,-0.5"
            " L16.5,1 L25,3.5 Q27.5,6.5 23,7 L14,5.5 L19,10 Q20,13.5 16,12.5 Q6,10 -3,6.5 Z"
        ),
        "M8,-5 Q11,-1 8,4",
    ),
    "fist": (
        "M-3,-6.5 Q4,-10 11,-9.5 Q19,-9 19,0 Q19,9 11,9.5 Q4,9.5 -3,6.5 Z",
        "M11,-4 H18.5 M11,1 H19 M11,5.5 H17 M4,-5 Q9,-7 12,-4 Q12,0 7,0",
    ),
    "pointing": (
        "M-3,-6.5 Q4,-10 10,-9 L26,-8.5 Q30,-6 26,-3.5 L16,-3 Q19,0 17.5,5 Q15,9.5 9,9 Q2,9 -3,6.5 Z",
        "M10,1 H17 M10,5 H16 M3,-2 Q8,-4 11,-1",
    ),
}


def hand(kind, elbow, wrist, side, skin):
    path, lines = HANDS[kind]
    turn = math.degrees(math.atan2(wrist[1] - elbow[1], wrist[0] - elbow[0]))
    return (
        f'<g transform="translate({wrist[0]:.1f} {wrist[1]:.1f}) rotate({turn:.1f}) scale(1 {side})">'
        + shape(path, "url(#skin)", skin[3], 3)
        + curve(lines, skin[3], 1.8, 0.7)
        + "</g>"
    )


# How an arm is held: the angles of its upper and lower half from straight down, outwards, and the hand.
ARMS = {
    "down": (14, 4, "relaxed"),
    "aside": (34, 20, "relaxed"),
    "hip": (48, -42, "fist"),
    "wave": (62, 160, "open"),
    "cheer": (128, 168, "fist"),
    "offer": (30, 82, "open"),
    "point": (58, 100, "pointing"),
    "hold": (22, -98, "fist"),
    "chest": (30, -118, "relaxed"),
    "lift": (40, 140, "fist"),
}
UPPER, LOWER = 37, 34


def joints_of(angles, side, shoulder):
    """The side is -1 for the arm at the left."""
    points = [shoulder]
    for angle, length in zip(angles, (UPPER, LOWER)):
        x, y = points[-1]
        points.append((x + side * length * math.sin(math.radians(angle)), y + length * math.cos(math.radians(angle))))
    return points


# ---- From the waist down


def shoe(x, y, side, fill, edge):
    return (
        f'<g transform="translate({x:.1f} {y:.1f}) scale({side} 1)">'
        + shape("M-9,-7 Q0,-4 9,-7 Q12,0 22,3 Q30,6 28,13 H-10 Q-12,4 -9,-7 Z", fill, edge, 3.4)
        + curve("M-9,10 H27", edge, 2.4, 0.5)
        + curve("M11,1 Q17,3 22,6", "#fff", 2.6, 0.5)
        + "</g>"
    )


def boot(x, y, side, fill, edge):
    return (
        f'<g transform="translate({x:.1f} {y:.1f}) scale({side} 1)">'
        + shape(
            "M-14,-50 Q0,-44 14,-50 L11,-8 Q14,0 24,3 Q31,6 29,13 H12 L8,9 L6,13 H-10 Q-14,-10 -14,-50 Z",
            fill,
            edge,
            3.6,
        )
        + f'<path d="M4,-45 L13,-48 L10,-8 Q13,0 22,4 Q8,6 4,-4 Z" fill="{edge}" opacity="0.3"/>'
        + curve("M-9,-40 Q-8,-22 -7,-10 M12,2 Q18,3 22,6", "#fff", 3, 0.4)
        + curve("M-9,-8 Q0,-3 9,-9 M-9,-16 Q-2,-12 4,-14", edge, 2, 0.5)
        + "</g>"
    )


def legs(fill, edge, booted=False, stride=0, thick=15):
    """A stride moves the feet apart."""
    drawn = ""
    for side in (-1, 1):
        hip, knee = (65 + side * 14, 194), (65 + side * (17 + stride * 0.6), 258)
        foot = (65 + side * (18 + stride), 322)
        leg = limb([hip, knee, foot], [thick + 1.5, thick * 0.86, thick * 0.74], fill, edge)
        drawn += (
            leg + boot(*foot, side, "url(#boots)", "#1c0c04")
            if booted
            else shoe(*foot, side, "url(#boots)", "#120810") + leg
        )
    return drawn


def gown(edge, waist=20, hem=58, top=176, trim=""):
    """A skirt down to the ground, whose folds fall from the waist."""
    left, right, low = 65 - hem, 65 + hem, GROUND - 3
    folds = ""
    for i, part in enumerate((-0.72, -0.4, -0.05, 0.3, 0.66)):
        x, y = 65 + part * waist, top + 10
        to = 65 + part * hem
        wide = hem * 0.15
        folds += (
            f'<path d="M{x:.1f},{y} Q{x + part * 12:.1f},{y + 60} {to:.1f},{low}'
            f" Q{to + wide / 2:.1f},{low + 6} {to + wide:.1f},{low - 1} Q{x + part * 14 + wide * 0.7:.1f},{y + 62}"
            f' {x:.1f},{y} Z" fill="{edge}" opacity="{0.22 + 0.05 * (i % 2)}"/>'
        )
        folds += curve(
            f"M{x - 2:.1f},{y + 14} Q{x + part * 13 - 5:.1f},{y + 70} {to - wide * 0.7:.1f},{low - 18}", "#fff", 4, 0.3
        )
    return (
        shoe(54, 322, -1, "url(#boots)", edge)
        + shape(
            (
                f"M{65 - waist},{top} Q65,{top + 7} {65 + waist},{top} C{65 + waist + 18},{top + 34}"
                f" {right - 6},{low - 70}"
                f" {right},{low - 9} Q{right - 14},{low + 5} {right - 28},{low - 3}"
                f" Q{65 + hem * 0.2:.1f},{low + 7} 65,{low - 1}"
                f" Q{65 - hem * 0.3:.1f},{low + 7} {left + 28},{low - 2} Q{left + 12},{low + 5}"
                f" {left},{low - 9}"
                f" C{left + 6},{low - 70} {65 - waist - 18},{top + 34} {65 - waist},{top} Z"
            ),
            "url(#skirt)",
            edge,
            4,
        )
        + folds
        + (
            curve(
                f"M{left + 3},{low - 18} Q{left + 13},{low - 5} {left + 28},{low - 11} Q{65 - hem * 0.3:.1f},{low - 2}"
                f" 65,{low - 10} Q{65 + hem * 0.2:.1f},{low - 2} {right - 28},{low - 12} Q{right - 14},{low - 4}"
                f" {right - 3},{low - 18}",
                trim,
                5,
            )
            if trim
            else ""
        )
    )


SCALES = gradients(scales=("#a4ffd8", "#2cc4a4", "#0c6c8c"))


def fin():
    """A mermaid's; it grows upwards from (-41, 196) in a portrait's measures."""
    return (
        SCALES
        + shape(
            "M-52,198 C-54,182 -58,170 -66,160 C-84,156 -94,140 -97,120 C-72,122 -54,134 -44,150 C-34,132 -16,120 8,118"
            " C5,140 -9,154 -25,160 C-31,172 -33,184 -30,198 Z",
            "url(#scales)",
            "#063c4c",
            4,
        )
        + curve(
            "M-50,160 Q-70,146 -84,130 M-46,164 Q-56,150 -66,140 M-36,160 Q-20,146 -6,128 M-41,190 V168",
            "#fff",
            2.6,
            0.5,
        )
    )


def tail():
    """A mermaid's, in place of legs: it swings to the left, and up again at its end."""
    body = (
        "M41,180 Q65,192 89,180 C102,214 108,262 84,292 C56,320 2,318 -24,288 C-46,260 -54,224 -52,194 L-30,194"
        " C-28,222 -18,246 4,256 C26,264 40,248 40,226 C40,206 38,194 41,180 Z"
    )
    scales = "".join(
        curve(f"M{x},{y} q7,10 14,0", "#0c5c5c", 2.2, 0.6) + curve(f"M{x + 4},{y + 2} q3,3 6,0", "#fff", 1.6, 0.5)
        for row, y in enumerate(range(186, 316, 11))
        for x in range(-60 - 7 * (row % 2), 110, 14)
    )
    shade = "M84,180 C92,222 94,266 64,290 C40,304 2,302 -24,270 L-30,320 H112 V180 Z"
    return (
        SCALES
        + shape(body, "url(#scales)", "#063c4c", 4)
        + inside(
            "tail",
            body,
            scales
            + f'<path d="{shade}" fill="#063c4c" opacity="0.35"/>'
            + curve("M50,194 Q48,218 50,240", "#fff", 6, 0.4),
        )
        + shape(body, "none", "#063c4c", 4)
        + shape(
            "M38,176 Q65,188 92,176 L94,188 Q84,198 76,192 Q65,204 54,192 Q46,198 36,188 Z", "url(#gold)", "#6b3300", 3
        )
    )


# ---- The upper body

MAN = "M23,136 Q23,117 46,112 L65,119 L84,112 Q107,117 107,136 Q104,162 97,200 Q65,208 33,200 Q26,162 23,136 Z"
LADY = (
    "M33,132 Q34,117 49,113 Q65,124 81,113 Q96,117 97,132 Q95,150 86,164 Q84,176 93,198 Q65,206 37,198 Q46,176"
    " 44,164 Q35,150 33,132 Z"
)


def inside(name, path, body):
    return f'<clipPath id="{name}"><path d="{path}"/></clipPath><g clip-path="url(#{name})">{body}</g>'


def trunk(lady, fill, edge, over=""):
    """With shade at the right, and folds at the waist."""
    path = LADY if lady else MAN
    return (
        shape(path, fill, edge, 4)
        + inside(
            "trunk",
            path,
            f'<path d="M92,108 Q84,160 96,208 H118 V108 Z" fill="{edge}" opacity="0.3"/>'
            + curve("M38,128 Q34,144 41,166" if lady else "M32,128 Q30,150 38,184", "#fff", 5, 0.3)
            + over,
        )
        + shape(path, "none", edge, 4)
    )


def belt(lady, fill="url(#boots)", edge="#1c0c04", buckle=True, y=188):
    wide = 27 if lady else 33
    return shape(
        f"M{65 - wide},{y} Q65,{y + 9} {65 + wide},{y} V{y + 10} Q65,{y + 19} {65 - wide},{y + 10} Z", fill, edge, 3
    ) + (
        rounded(56, y + 2, 18, 14, 3, "url(#gold)", "#5d2a04", 2.6) + rounded(61, y + 6, 8, 6, 1, edge)
        if buckle
        else ""
    )


def neck(lady, skin):
    wide = 11 if lady else 16
    return shape(
        f"M{65 - wide},92 V106 Q{65 - wide - 1},113 40,118 L65,138 L90,118 Q{65 + wide + 1},113 {65 + wide},106 V92 Z",
        "url(#skin)",
        skin[3],
        3.6,
    ) + (
        f'<path d="M{65 - wide},104 Q65,118 {65 + wide},104 V110 Q65,126 {65 - wide},112 Z"'
        f' fill="{skin[3]}" opacity="0.35"/>'
    )


# ---- What they wear: what hangs behind them, what covers legs and trunk, how the arms are dressed


class Dress:
    """The sleeve is a gradient's name, "bare" for skin; a cuff is a colour; a wide sleeve hangs from the arm."""

    def __init__(self, below, trunk, sleeve="cloth", cuff="", behind="", wide=False, puffed=False, over=""):
        self.below, self.trunk, self.behind, self.over = below, trunk, behind, over
        self.sleeve, self.cuff, self.wide, self.puffed = sleeve, cuff, wide, puffed


def cape(fill, edge):
    return shape(
        "M30,116 Q10,190 4,318 Q22,330 40,320 Q65,332 92,320 Q110,330 126,318 Q120,190 100,116 Z",
        f"url(#{fill})",
        edge,
        4,
    ) + curve("M24,170 Q16,240 18,312 M106,170 Q114,240 112,312", edge, 3, 0.5)


def jacket(lady, edge, tie):
    collar = (
        shape("M46,111 L65,124 L84,111 L77,168 H53 Z", "#fff", edge, 2.6)
        + '<path d="M76,112 L84,111 L77,168 H70 Z" fill="#8a94b8" opacity="0.4"/>'
        + tie
    )
    return (
        collar
        + shape("M47,110 Q22,115 22,136 Q25,170 31,206 Q50,212 63,206 L65,176 Z", "url(#cloth)", edge, 4)
        + shape("M83,110 Q108,115 108,136 Q105,170 99,206 Q80,212 67,206 L65,176 Z", "url(#cloth)", edge, 4)
        + f'<path d="M96,120 Q90,160 92,206 L99,205 Q105,170 107,138 Z" fill="{edge}" opacity="0.35"/>'
        + shape("M47,110 L34,128 L44,131 L40,137 L65,178 Z", "url(#cloth)", edge, 2.8)
        + shape("M83,110 L96,128 L86,131 L90,137 L65,178 Z", "url(#cloth)", edge, 2.8)
        + curve("M45,116 L39,127 M30,132 Q29,156 35,190", "#fff", 2.6, 0.35)
        + circle(65, 186, 3, "url(#gold)", edge, 1.6)
        + shape("M82,142 l10,-3 l1,7 l-10,2 Z", "#fff", edge, 1.8)
        + curve("M37,188 Q45,192 52,188 M78,188 Q86,192 93,187", edge, 2.4, 0.7)
    )


def hem(edge, trim="url(#gold)"):
    """Of a coat to the knees."""
    return (
        shape(
            "M33,192 Q65,200 97,192 Q106,222 108,246 Q94,252 82,246 Q65,254 48,246 Q36,252 22,246 Q24,222 33,192 Z",
            "url(#cloth)",
            edge,
            4,
        )
        + curve("M24,242 Q36,247 48,241 Q65,249 82,241 Q94,247 106,242 ", trim, 4)
        + curve("M48,204 Q42,224 42,238 M82,204 Q88,224 88,238 M65,206 V240", edge, 3, 0.4)
    )


def suit_outfit(lady, edge, has_tails):
    """With a tie, or with a bow and tails."""
    bow = shape("M65,121 L53,114 V129 Z M65,121 L77,114 V129 Z", "url(#red)", "#5c000c", 2.4) + circle(
        65, 121.5, 3.4, "url(#red)", "#5c000c", 2
    )
    tie = shape("M60,118 H70 L68,125 L73,158 L65,167 L57,158 L62,125 Z", "url(#red)", "#5c000c", 2.4)
    return Dress(legs("url(#legs)", edge), jacket(lady, edge, bow if has_tails else tie), cuff="#fff")


def shirt_outfit(lady, edge):
    kerchief = shape(
        "M42,108 Q65,126 88,108 L92,117 Q80,128 71,129 L65,140 L59,129 Q50,128 38,117 Z", "url(#red)", "#5c000c", 3
    ) + "".join(circle(x, y, 1.7, "#fff") for x, y in ((48, 117), (57, 122), (73, 122), (82, 117), (65, 129)))
    pockets = curve("M65,136 V200", edge, 2.6, 0.7) + "".join(
        circle(65, y, 2.4, "#fff", edge, 1.4) for y in (148, 164, 180)
    )
    pockets += shape("M40,146 h16 v12 l-8,5 l-8,-5 Z M74,146 h16 v12 l-8,5 l-8,-5 Z", "none", edge, 2)
    return Dress(
        legs("url(#legs)", "#0c1638", booted=True, stride=3, thick=13 if lady else 15),
        trunk(lady, "url(#cloth)", edge, pockets) + belt(lady) + kerchief,
        cuff="url(#cloth)",
    )


def vest_outfit(lady, edge):
    vest = shape(
        (
            "M44,111 Q22,116 22,136 Q26,172 31,204 L52,206 Q46,160 44,111 Z M86,111 Q108,116 108,136"
            " Q104,172 99,204 L78,206 Q84,160 86,111 Z"
        ),
        "url(#cloth)",
        edge,
        3.6,
    )
    lines = curve("M44,113 Q46,160 51,204 M86,113 Q84,160 79,204", "url(#gold)", 3)
    return Dress(
        legs("url(#legs)", "#140a1c", booted=True, stride=4),
        trunk(lady, "#fff6e4", "#4a3420", curve("M65,122 V200", "#8c6c48", 2.4)) + belt(lady) + vest + lines,
        sleeve="shirt",
    )


def armour_outfit():
    plates = "".join(
        shape(
            f"M{x},198 Q{x + 9},204 {x + 19},198 L{x + 21},{232 + 4 * (i % 2)} H{x - 2} Z",
            "url(#plates)",
            "#1c1420",
            3,
        )
        + curve(f"M{x - 1},210 h20 M{x - 1},221 h21", "#ffd24a", 2.6, 0.9)
        for i, x in enumerate((28, 47, 64, 83))
    )
    rows = "".join(curve(f"M24,{y} Q65,{y + 10} 106,{y}", "#ffd24a", 2.8, 0.9) for y in (146, 160, 174, 188))
    return Dress(
        legs("url(#legs)", "#120a18", booted=True, stride=6),
        trunk(False, "url(#plates)", "#1c1420", rows + curve("M65,120 V204", "#1c1420", 2.4, 0.5))
        + plates
        + shape("M31,196 Q65,206 99,196 V206 Q65,216 31,206 Z", "url(#gold)", "#5d2a04", 3),
        sleeve="legs",
        cuff="url(#plates)",
        over="plates",
    )


def caped_outfit(lady, edge):
    return Dress(
        legs("url(#cloth)", edge, booted=True, stride=6, thick=13 if lady else 15),
        trunk(lady, "url(#cloth)", edge)
        + shape("M37,196 Q65,206 93,196 L88,212 Q76,214 68,228 H62 Q54,214 42,212 Z", "url(#red)", "#5c000c", 3)
        + belt(lady, "url(#gold)", "#6b3300", False)
        + shape(star(65, 148, 15, 7), "url(#gold)", "#6b3300", 2.8),
        behind=cape("red", "#5c000c"),
    )


def kimono_outfit(edge):
    over = shape("M84,110 L57,166 H42 L72,108 Z", "#fff", edge, 2.4) + shape(
        "M46,110 L78,168 H96 L56,108 Z", "url(#band)", edge, 2.8
    )
    sash = (
        shape("M40,160 Q65,168 90,160 L92,192 Q65,200 38,192 Z", "url(#band)", edge, 3.4)
        + curve("M39,177 Q65,185 91,177", "url(#red)", 5)
        + circle(65, 181, 5, "url(#gold)", edge, 2)
    )
    flowers = "".join(
        blossom(x, y, r, "#fff") for x, y, r in ((38, 286, 9), (52, 306, 7), (88, 262, 8), (96, 300, 10), (44, 232, 6))
    )
    robe = (
        shape("M37,186 Q30,250 26,326 Q46,336 66,330 Q86,336 104,326 Q100,250 93,186 Z", "url(#cloth)", edge, 4)
        + f'<path d="M84,190 Q94,260 92,330 L103,325 Q100,250 92,190 Z" fill="{edge}" opacity="0.3"/>'
        + shape("M78,192 Q72,260 56,331 L66,330 Q82,262 88,192 Z", "url(#band)", edge, 2.6)
        + curve("M44,200 Q38,260 37,318", "#fff", 4, 0.3)
        + flowers
    )
    return Dress(
        "".join(shoe(x, 322, side, "#fff", "#4a3420") for x, side in ((55, -1), (75, 1))) + robe,
        trunk(True, "url(#cloth)", edge, over) + sash,
        wide=True,
    )


def shells_outfit(edge):
    """Of a mermaid."""
    shell = shape(
        "M64,142 Q64,126 50,124 Q36,126 36,142 Q40,153 51,154 Q62,152 64,142 Z", "url(#cloth)", edge, 3
    ) + curve("M51,152 L42,131 M51,152 V128 M51,152 L59,131", edge, 2, 0.5)
    return Dress(
        "",
        trunk(True, "url(#bare)", "#7c3f28", curve("M65,158 V172 M62,180 q3,3 6,0", "#7c3f28", 2.4, 0.5))
        + shell
        + f'<g transform="translate(130 0) scale(-1 1)">{shell}</g>'
        + tail(),  # the fin is drawn by whoever lets it move
        sleeve="bare",
    )


def cloak_outfit(lady, edge, hat, is_ermine):
    skirt = gown(edge, 23, 58, 172, "url(#gold)") if lady else gown(edge, 31, 54, 184, "url(#gold)")
    coat = trunk(
        lady,
        "url(#cloth)",
        edge,
        curve("M65,120 V206", "#ffc83a", 7) + curve("M60,136 h10 M60,152 h10 M60,168 h10", edge, 2, 0.5),
    )
    front = coat + skirt + belt(lady, "url(#gold)", "#6b3300", False, 168 if lady else 182)
    if is_ermine:
        collar = shape(
            "M30,118 Q44,104 50,110 Q65,126 80,110 Q86,104 100,118 Q108,136 92,142 Q65,160 38,142 Q22,136 30,118 Z",
            "#fff",
            "#6a5a7c",
            3.4,
        ) + "".join(
            f'<path d="M{x},{y} l-2.4,8 h4.8 Z" fill="#24101c"/>'
            for x, y in ((38, 122), (50, 130), (65, 136), (80, 130), (92, 122))
        )
        if hat in ("santa", "horned"):
            below = legs("url(#legs)", edge, booted=True, stride=5) + hem(edge, "#fff")
            return Dress(below, coat + belt(lady) + collar, cuff="#fff")
        return Dress("", front + collar, behind=cape("red", "#4a0008"), cuff="#fff")
    collar = shape(
        "M65,136 L34,122 Q20,96 12,82 Q36,88 48,108 Z M65,136 L96,122 Q110,96 118,82 Q94,88 82,108 Z",
        "url(#lining)",
        edge,
        3.4,
    ) + circle(65, 134, 5.5, "url(#redBall)", "#5c000c", 2.4)
    return Dress("", front + collar, behind=cape("cloth", edge), wide=True)


def tunic_outfit(edge):
    return Dress(
        legs("url(#legs)", edge, booted=True, stride=5, thick=13) + hem(edge),
        trunk(False, "url(#cloth)", edge, curve("M65,120 V190", "#ffc83a", 5))
        + curve("M46,112 Q65,130 84,112", "url(#gold)", 6)
        + belt(False),
        cuff="url(#gold)",
    )


def apron_outfit(edge):
    """Of a cook or a baker."""
    apron = shape("M40,140 H90 L98,262 Q65,272 32,262 Z", "#fff", "#8a94b0", 3.4) + curve(
        "M48,200 Q44,236 46,258 M82,200 Q86,236 84,258", "#c4cce0", 3
    )
    return Dress(
        legs("url(#legs)", "#1c2030"),
        trunk(False, "url(#cloth)", edge) + apron + curve("M33,190 Q65,200 97,190", "#c4cce0", 5),
    )


def gown_outfit(wears, edge):
    """Gowns, blouses with skirts, dresses with puffed sleeves."""
    bare = wears == "gown"
    over = (
        '<path d="M30,108 H100 V120 Q82,124 74,134 Q65,128 56,134 Q48,124 30,120 Z" fill="url(#bare)"/>'
        + curve("M34,121 Q48,125 56,134 Q65,128 74,134 Q82,125 96,121", edge, 3)
        if bare
        else curve("M65,126 V170", edge, 2.4, 0.6)
        + "".join(circle(65, y, 2.6, "url(#gold)", edge, 1.4) for y in (138, 150, 162))
    )
    collar = (
        ""
        if bare
        else shape("M47,111 L65,126 L54,137 L38,120 Z M83,111 L65,126 L76,137 L92,120 Z", "#fff", edge, 2.8)
        if wears != "dress"
        else curve("M44,114 Q65,134 86,114", "#fff", 6)
    )
    return Dress(
        "",
        trunk(True, "url(#cloth)", edge, over)
        + gown(edge, 23, trim="" if wears == "blouse" else "#fff")
        + shape("M43,166 Q65,175 87,166 L88,178 Q65,187 42,178 Z", "url(#sash)", edge, 3)
        + collar,
        sleeve="bare" if bare or wears == "dress" else "cloth",
        puffed=wears == "dress",
        cuff="#fff" if wears == "blouse" else "",
    )


def dressed(wears, lady, edge, hat):
    """Ladies and gentlemen wear some of them differently."""
    outfits = {
        "suit": lambda: suit_outfit(lady, edge, False),
        "tails": lambda: suit_outfit(lady, edge, True),
        "shirt": lambda: shirt_outfit(lady, edge),
        "vest": lambda: vest_outfit(lady, edge),
        "armour": lambda: armour_outfit(),
        "caped": lambda: caped_outfit(lady, edge),
        "kimono": lambda: kimono_outfit(edge),
        "shells": lambda: shells_outfit(edge),
        "cloak": lambda: cloak_outfit(lady, edge, hat, False),
        "ermine": lambda: cloak_outfit(lady, edge, hat, True),
    }
    if not lady:
        outfits |= {"tunic": lambda: tunic_outfit(edge), "blouse": lambda: apron_outfit(edge)}
    return outfits[wears]() if wears in outfits else gown_outfit(wears, edge)


def arm(pose, side, lady, dress, skin, edge, holds=""):
    upper, lower, fingers = ARMS.get(pose, pose)
    joints = joints_of((upper, lower), side, (65 + side * (30 if lady else 36), 130))
    _, elbow, wrist = joints
    thick = [9, 8, 6.5] if lady else [12, 10.5, 8.5]
    line = skin[3] if dress.sleeve == "bare" else edge
    drawn = hand(fingers, elbow, wrist, -side if lower >= 0 else side, skin)
    if holds:
        drawn = f'<g transform="translate({wrist[0]:.1f} {wrist[1]:.1f})">{holds}</g>' + drawn
    if dress.wide:
        (x, y), (u, v) = elbow, wrist
        if abs(u - x) < 16 and v > y:  # along the side: it flares
            drawn += shape(
                (
                    f"M{x - 10:.1f},{y:.1f} L{u - 15:.1f},{v + 1:.1f} Q{u:.1f},{v + 10:.1f}"
                    f" {u + 15:.1f},{v + 1:.1f} L{x + 10:.1f},{y:.1f} Z"
                ),
                "url(#cloth)",
                edge,
                3.6,
            ) + curve(f"M{u - 11:.1f},{v:.1f} Q{u:.1f},{v + 6:.1f} {u + 11:.1f},{v:.1f}", "url(#lining)", 4)
        else:  # from the arm
            drawn += shape(
                (
                    f"M{x:.1f},{y - 8:.1f} L{u:.1f},{v - 10:.1f} Q{u + side * 3:.1f},{v + 17:.1f}"
                    f" {u - side * 3:.1f},{v + 34:.1f}"
                    f" Q{(x + u) / 2:.1f},{max(y, v) + 42:.1f} {x - side * 2:.1f},{y + 17:.1f} Z"
                ),
                "url(#cloth)",
                edge,
                3.6,
            ) + curve(
                f"M{u - side * 2:.1f},{v - 5:.1f} Q{u:.1f},{v + 17:.1f} {u - side * 5:.1f},{v + 30:.1f}",
                "url(#lining)",
                4,
            )
        thick = [thick[0] + 1, thick[1] + 1, thick[1]]
    drawn += limb(joints, thick, f"url(#{dress.sleeve})", line, dress.sleeve != "bare")
    if dress.cuff:
        near = on_way(wrist, elbow, 0.24)
        drawn += shape(strip([near, wrist], [thick[2] + 1.5, thick[2] + 2], -1, 1), dress.cuff, edge, 2.8)
    x, y = joints[0]
    if dress.sleeve == "bare" and not dress.puffed:  # no seam at a bare shoulder
        drawn += circle(x - side * 5, y - 1, thick[0] - 1.2, skin[1])
    if dress.puffed:
        drawn += shape(
            (
                f"M{x - 15},{y + 10} Q{x - 19},{y - 16} {x},{y - 17} Q{x + 19},{y - 16} {x + 15},{y + 10}"
                f" Q{x},{y + 17} {x - 15},{y + 10} Z"
            ),
            "url(#cloth)",
            edge,
            3.6,
        ) + curve(f"M{x - 8},{y - 8} Q{x - 3},{y - 12} {x + 3},{y - 11}", "#fff", 3.4, 0.6)
    if dress.over:  # plates on the shoulders
        drawn += shape(
            (
                f"M{x - 17},{y + 16} Q{x - 18},{y - 18} {x},{y - 18} Q{x + 18},{y - 18} {x + 17},{y + 16}"
                f" Q{x},{y + 24} {x - 17},{y + 16} Z"
            ),
            f"url(#{dress.over})",
            "#1c1420",
            3.4,
        ) + curve(
            f"M{x - 16},{y} Q{x},{y + 8} {x + 16},{y} M{x - 16},{y + 9} Q{x},{y + 17} {x + 16},{y + 9}", "#ffd24a", 2.6
        )
    return drawn


def standing(arms=("down", "hip"), holds=("", ""), trousers=None, skirt=None, boots=None, shadow=True, size=1, **look):
    """The arms are held as ARMS names it, or by such angles and a hand, the one at the left first; `holds` are drawn in
    the hands, from the wrist."""
    lady, wears, edge = look.get("lady", True), look.get("wears", "blouse"), look.get("edge", "#0c1c4a")
    cloth = look.get("cloth", ("#c8f0ff", "#4aa8f0", "#1a5cc0"))
    skin = SKIN[look.get("skin", "fair")]
    dress = dressed(wears, lady, edge, look.get("hat"))
    samurai = look.get("hat") == "kabuto"
    if trousers is None:
        trousers = {
            "shirt": ("#8cb0ec", "#3c62b0", "#1a2f6c"),
            "vest": ("#9c8478", "#54403c", "#2a1c1c"),
            "armour": ("#6a5a8c", "#342850", "#140c26") if samurai else ("#b8c4dc", "#6a7a9e", "#36425e"),
            "blouse": ("#8c94b0", "#4a5270", "#242a40"),
        }.get(wears, (cloth[1], cloth[1], cloth[2]))
    colors = gradients(
        legs=trousers,
        skirt=skirt or cloth,
        boots=boots
        or (
            ("#c88450", "#84461e", "#3c1a08")
            if wears in ("shirt", "tunic", "vest")
            else ("#7a6a80", "#2c2034", "#0c0610")
        ),
        plates=look.get("felt", ()) if samurai else ("#ffffff", "#c4d0e8", "#6a7a9e", "#a4b2d0"),
        bare=(skin[1], skin[1]),
        shirt=("#ffffff", "#f0e4cc", "#c4ac84"),
        sash=look.get("band", ("#fff2b0", "#ffc83a", "#c87c10")),
    )
    # Arms before the trunk are drawn over it, the others would hide the hair.
    limbs = "".join(arm(pose, side, lady, dress, skin, edge, held) for pose, side, held in zip(arms, (-1, 1), holds))
    body = colors + dress.behind + dress.below + neck(lady, skin) + dress.trunk + limbs
    drawn = person(**look, body=body)
    under = ellipse(120, 385, 62, 9, "#000", opacity=0.3) if shadow and wears != "shells" else ""
    return (
        under + f'<g transform="translate({120 - 65 * size:.1f} {385 - GROUND * size:.1f}) scale({size})">{drawn}</g>'
    )


def placed(x, y, scale, drawing):
    """A figure whose feet are at the place."""
    return f'<g transform="translate({x - 120 * scale:.1f} {y - 385 * scale:.1f}) scale({scale})">{alone(drawing)}</g>'


# ---- Horses


def pony(coat, mane, edge="#2c1206", blaze="#fff", long_ears=False, saddle="red"):
    """A whole horse, saddled, in a box of 300 × 300: it looks to the left and stands on (150, 285)."""

    def leg(x, bend, far=False):
        foot = x + bend * 0.6
        return (
            limb([(x, 176), (x + bend, 212), (foot, 248)], [15, 10, 8.5], "url(#coat)", edge, folds=False)
            + shape(
                f"M{foot - 9:.1f},244 H{foot + 9:.1f} L{foot + 11:.1f},264 H{foot - 13:.1f} Z", "#4a3a3c", edge, 3.4
            )
            + (f'<path d="M{x - 11},176 h22 l-2,86 h-20 Z" fill="{edge}" opacity="0.35"/>' if far else "")
        )

    ear = shape("M78,22 Q66,-22 86,-42 Q106,-26 98,24 Z", "url(#coat)", edge, 4) + shape(
        "M84,14 Q76,-16 87,-30 Q98,-16 92,16 Z", "#e8a89c", "none", 0
    )
    behind = (
        (f'<g transform="rotate(24 90 26)">{ear}</g>' if long_ears else "")
        + shape(
            "M226,118 Q262,108 266,150 Q268,190 250,216 Q252,196 240,190 Q236,204 226,208 Q236,170 222,138 Z",
            "url(#mane)",
            edge,
            4,
        )
        + curve("M238,126 Q256,140 250,190", "#fff", 3, 0.3)
        + leg(122, -3, True)
        + leg(186, 8, True)
        + leg(94, -4)
        + leg(212, 9)
    )
    over = (
        '<path d="M84,168 Q150,206 222,166 Q236,150 232,134 Q214,170 150,176 Q108,178 80,150 Z" fill="'
        + edge
        + '" opacity="0.25"/>'
        + curve("M136,122 Q176,112 206,122", "#fff", 5, 0.35)
        + shape("M140,108 Q170,118 200,108 L206,158 Q172,170 136,158 Z", f"url(#{saddle})", "#2c0810", 3.6)
        + curve("M139,148 Q172,160 204,148", "url(#gold)", 5)
        + shape(
            "M142,112 Q144,92 156,92 Q162,104 178,104 Q190,102 196,92 Q206,98 200,114 Q172,126 142,112 Z",
            "#84461e",
            "#2c1206",
            3.6,
        )
        + curve("M152,100 Q170,114 192,102", "#fff", 2.6, 0.4)
        + curve("M170,120 V168", "#5c2a10", 5)
        + rounded(162, 164, 16, 12, 5, "none", "#5d2a04", 6)
        + rounded(162, 164, 16, 12, 5, "none", "#ffd84a", 3)
        + (ear if long_ears else "")
    )
    outline = (
        "M80,122 Q66,146 78,172 Q92,192 122,190 Q160,200 196,188 Q230,186 234,152 Q236,112 196,112 Q160,116"
        " 140,112 Q122,112 116,100"
    )
    drawn = animals.horse(coat, mane, edge, blaze=blaze, whole=(behind, outline, over))
    return ellipse(158, 284, 104, 12, "#000", opacity=0.3) + f'<g transform="translate(14 32)">{drawn}</g>'


BROWN = {"coat": ("#e0a060", "#a8622c", "#5e2e10"), "mane": ("#7a4a2a", "#42200e", "#1e0c04")}
WHITE = {
    "coat": ("#ffffff", "#f0f0fa", "#b4b8d4"),
    "mane": ("#f8f4ff", "#c4c4e0", "#8488b0"),
    "edge": "#3c4060",
    "blaze": "none",
    "saddle": "blue",
}
DONKEY = {
    "coat": ("#c8ccdc", "#868ca6", "#4a5070"),
    "mane": ("#54546c", "#34344c", "#14141f"),
    "edge": "#24263c",
    "long_ears": True,
    "saddle": "green",
}
