"""On the farm."""

from draw import at, rounded, shape, symbol
from motifs import around, circle, curve, ellipse, eyes, scenery, shine
from sheets import alone, gradients


def chicken():
    return gradients(plumage=("#ffffff", "#fff4dc", "#e0b87a"), bill=("#ffe12e", "#f0961a", "#a85a06")) + symbol(
        shape("M46,26 Q36,4 52,8 Q56,-4 66,6 Q80,-2 82,12 Q98,10 86,28 Z", "url(#red)", "#5c000c", 4)
        + shape("M65,18 Q106,18 108,66 Q122,112 65,122 Q8,112 22,66 Q24,18 65,18 Z", "url(#plumage)", "#6b4a1a", 4)
        + eyes((46, 54), (84, 54), radius=8)
        + shape("M46,70 L65,62 L84,70 L65,86 Z", "url(#bill)", "#6b3a04", 4)
        + '<path d="M48,71 Q65,76 82,71" fill="none" stroke="#6b3a04" stroke-width="3"/>'
        + shape("M58,86 Q50,106 62,106 Q65,100 68,106 Q80,106 72,86 Z", "url(#red)", "#5c000c", 3)
        + '<path d="M30,92 Q40,102 46,94 M100,92 Q90,102 84,94" fill="none" stroke="#c2904a" stroke-width="4"'
        ' stroke-linecap="round"/>'
    )


def pig():
    return gradients(skin=("#ffe0e6", "#ffa8ba", "#d9607e"), snout=("#ffc2ce", "#f07a94")) + symbol(
        shape("M18,52 Q0,14 14,10 Q40,12 50,34 Z M112,52 Q130,14 116,10 Q90,12 80,34 Z", "url(#skin)", "#7a1c38", 4)
        + '<circle cx="65" cy="70" r="52" fill="url(#skin)" stroke="#7a1c38" stroke-width="4"/>'
        + eyes((42, 58), (88, 58), radius=7)
        + '<ellipse cx="65" cy="84" rx="27" ry="20" fill="url(#snout)" stroke="#7a1c38" stroke-width="4"/>'
        '<ellipse cx="55" cy="84" rx="6" ry="8" fill="#7a1c38"/><ellipse cx="75" cy="84" rx="6" ry="8" fill="#7a1c38"/>'
        + shine(42, 36, 12, 6)
    )


def dog():
    return gradients(coat=("#ffe0b0", "#d9964a", "#8a4a14"), ears=("#a8642a", "#5c2c0a")) + symbol(
        '<ellipse cx="65" cy="66" rx="46" ry="52" fill="url(#coat)" stroke="#3a1a04" stroke-width="4"/>'
        + shape(
            "M34,20 Q2,22 6,76 Q14,96 28,82 Q34,54 46,26 Z M96,20 Q128,22 124,76 Q116,96 102,82 Q96,54 84,26 Z",
            "url(#ears)",
            "#2a1004",
            4,
        )
        + '<ellipse cx="65" cy="88" rx="30" ry="24" fill="#fff6e4"/>'
        + eyes((46, 56), (84, 56), radius=8)
        + '<ellipse cx="65" cy="76" rx="13" ry="10" fill="#1c1010"/>'
        + shine(60, 72, 4, 3)
        + '<path d="M65,86 V94 M48,92 Q57,104 65,94 Q73,104 82,92" fill="none" stroke="#3a1a04" stroke-width="4"'
        ' stroke-linecap="round"/>'
        + shape("M57,99 Q56,120 65,120 Q74,120 73,99 Q65,106 57,99 Z", "#ff6a80", "#7a1c28", 3)
    )


def cow():
    return gradients(
        hide=("#ffffff", "#f4f0ee", "#b8aeb0"), muzzle=("#ffd7d0", "#f09a94"), horn=("#fffbe8", "#c9a866")
    ) + symbol(
        shape("M34,24 Q16,16 22,-2 Q30,10 48,14 Z M96,24 Q114,16 108,-2 Q100,10 82,14 Z", "url(#horn)", "#5c4210", 4)
        + shape("M26,34 Q-2,28 2,48 Q14,62 32,50 Z M104,34 Q132,28 128,48 Q116,62 98,50 Z", "#3a3036", "#14101a", 4)
        + shape(
            "M65,12 Q102,12 102,50 Q104,84 94,104 Q65,126 36,104 Q26,84 28,50 Q28,12 65,12 Z",
            "url(#hide)",
            "#2c2228",
            4,
        )
        + shape("M74,14 Q100,16 100,50 Q98,72 84,70 Q66,62 70,36 Z", "#3a3036", "none", 0)
        + '<circle cx="46" cy="54" r="7" fill="#14101c"/><circle cx="48" cy="52" r="2.5" fill="#fff"/><circle cx="84"'
        ' cy="54" r="9" fill="#fff"/>'
        + eyes((84, 54), radius=7)
        + '<ellipse cx="65" cy="98" rx="37" ry="23" fill="url(#muzzle)" stroke="#7a3434" stroke-width="4"/>'
        '<ellipse cx="51" cy="93" rx="5" ry="7" fill="#7a3434"/><ellipse cx="79" cy="93" rx="5" ry="7" fill="#7a3434"/>'
        '<path d="M50,108 Q65,116 80,108" fill="none" stroke="#7a3434" stroke-width="4" stroke-linecap="round"/>'
    )


def sheep():
    curls = "".join(
        f'<circle cx="{x:.1f}" cy="{y:.1f}" r="19" fill="url(#wool)" stroke="#7a7488" stroke-width="4"/>'
        for x, y in around(65, 62, (43, 40), 10)
    )
    return gradients(wool=("#ffffff", "#f4f2fa", "#c8c2d8"), face=("#7a6a80", "#3a2c44")) + symbol(
        curls
        + '<circle cx="65" cy="62" r="44" fill="#f8f6fc"/>'
        + shape("M38,56 Q8,54 12,72 Q28,80 42,68 Z M92,56 Q122,54 118,72 Q102,80 88,68 Z", "url(#face)", "#1c1024", 3)
        + shape("M65,36 Q92,38 90,70 Q88,110 65,114 Q42,110 40,70 Q38,38 65,36 Z", "url(#face)", "#1c1024", 4)
        + '<circle cx="53" cy="66" r="9" fill="#fff"/><circle cx="77" cy="66" r="9" fill="#fff"/>'
        + eyes((54, 67), (76, 67), radius=5)
        + '<path d="M58,96 Q65,102 72,96" fill="none" stroke="#ffb0c0" stroke-width="5" stroke-linecap="round"/>'
        '<circle cx="54" cy="32" r="13" fill="#f8f6fc"/><circle cx="76" cy="32" r="13" fill="#f8f6fc"/>'
        '<circle cx="65" cy="26" r="14" fill="#fff"/>'
    )


def standing_sheep():
    """From its side, 190 × 170: it stands on the lower edge and looks at who is there."""
    wool = [*around(108, 78, (56, 34), 11), (108, 78)]
    return (
        gradients(fleece=("#ffffff", "#f0ecf8", "#b0a8c8"), hoof=("#7a6a80", "#2c2034"))
        + "".join(rounded(x, 96, 15, 66, 6, "url(#hoof)", "#1c1024", 4) for x in (72, 96, 122, 146))
        + circle(172, 62, 13, "url(#fleece)", "#7a7488", 4)
        + "".join(circle(x, y, 24, "url(#fleece)", "#7a7488", 4) for x, y in wool)
        + ellipse(108, 76, 62, 38, "#f6f3fb")
        + curve("M82,92 q10,10 20,0 M120,70 q10,10 20,0 M128,100 q9,9 18,0 M96,58 q9,9 18,0", "#c8c2d8", 4)
        + at(54, 60, 0.72, sheep())
    )


def standing_cow():
    """The same, 220 × 180."""
    body = "M62,62 Q90,44 150,50 Q192,50 198,84 Q204,120 188,134 Q170,144 150,138 Q110,148 78,136 Q54,122 62,62 Z"
    return (
        gradients(side=("#ffffff", "#f4f0ee", "#b8aeb0"), udder=("#ffd7d0", "#f09a94"))
        + curve("M194,70 Q214,84 208,120", "#2c2228", 9)
        + curve("M194,70 Q214,84 208,120", "#f4f0ee", 4)
        + ellipse(208, 124, 7, 11, "#3a3036", "#14101a", 3)
        + "".join(
            rounded(x, 112, 20, 62, 5, "url(#side)", "#2c2228", 4) + rounded(x, 160, 20, 14, 4, "#3a3036", "#14101a", 3)
            for x in (74, 100, 148, 172)
        )
        + ellipse(140, 138, 17, 11, "url(#udder)", "#7a3434", 3)
        + f'<clipPath id="hide"><path d="{body}"/></clipPath>'
        + shape(body, "url(#side)", "#2c2228", 4.6)
        + '<g clip-path="url(#hide)">'
        + shape("M112,40 Q150,52 146,84 Q124,104 108,82 Q98,60 112,40 Z", "#3a3036", "none", 0)
        + shape("M176,92 Q206,78 210,112 Q196,140 176,122 Z M84,116 Q102,108 108,130 L96,150 Z", "#3a3036", "none", 0)
        + "</g>"
        + shape(body, "none", "#2c2228", 4.6)
        + at(56, 64, 0.8, cow())
    )


def barn(x, base, width=130):
    """Its middle is at x; it is a third higher than wide."""
    planks = " ".join(f"M{k},96 V196" for k in range(-54, 60, 13))
    return alone(
        gradients(board=("#ff7a5c", "#d8262a", "#8c0c1c"), roof=("#c8d0e8", "#7c84ac", "#444c78"))
        + f'<g transform="translate({x} {base}) scale({width / 130:.3f}) translate(0 -196)">'
        + ellipse(0, 196, 74, 8, "#143c0c", opacity=0.35)
        + shape("M-58,196 V84 L-42,44 L0,18 L42,44 L58,84 V196 Z", "url(#board)", "#3c040c", 5)
        + curve(planks, "#6c0814", 2.4, 0.5)
        + shape(
            "M0,2 L50,34 L70,86 L58,92 L40,50 L0,26 L-40,50 L-58,92 L-70,86 L-50,34 Z", "url(#roof)", "#241434", 4.6
        )
        + curve("M-46,38 L-62,80 M-4,8 L-44,34", "#fff", 4, 0.55)
        # The hay under the roof
        + shape("M-18,92 V66 Q-18,48 0,48 Q18,48 18,66 V92 Z", "#3c0a10", "#fff6e4", 5)
        + shape("M-18,92 Q-14,74 -4,78 Q4,68 12,78 Q18,80 18,92 Z", "url(#gold)", "#8a4f14", 2.6)
        + curve("M-10,92 l-4,8 M0,92 l2,9 M10,92 l5,7 M-6,84 l6,-6 M6,86 l4,-6", "#ffe27a", 3)
        # The gate
        + rounded(-34, 118, 68, 78, 2, "#a8141e", "#fff6e4", 6)
        + curve("M0,118 V196 M-32,120 L-2,194 M-2,120 L-32,194 M2,120 L32,194 M32,120 L2,194", "#fff6e4", 5)
        + "</g>"
    )


def hay(x, base, scale=1):
    """A bale."""
    return alone(
        gradients(bale=("#ffe98a", "#f0b42a", "#b8741a"))
        + f'<g transform="translate({x} {base}) scale({scale})">'
        + ellipse(0, 2, 52, 7, "#143c0c", opacity=0.35)
        + rounded(-46, -48, 92, 50, 9, "url(#bale)", "#7a4a10", 4.4)
        + curve("M-20,-47 V1 M20,-47 V1", "#c83c2c", 5)
        + curve(
            "M-38,-34 l12,4 M-36,-16 l10,-3 M-10,-38 l18,3 M-8,-22 l16,-4 M-12,-8 l18,2 M28,-36 l12,3 M30,-18 l10,4"
            " M28,-6 l10,-2",
            "#fff0a8",
            3,
        )
        + "</g>"
    )


def stands(x, base, scale, width, height, animal):
    """An animal on its shadow, with its middle at x."""
    return (
        ellipse(x, base, width * scale * 0.42, 7 * scale, "#143c0c", opacity=0.35)
        + f'<g transform="translate({x - width * scale / 2:.1f} {base - height * scale:.1f}) scale({scale})">'
        f"{alone(animal)}</g>"
    )


def farmyard(game=None):
    """A barn and its cow at the left of the reels, sheep and a hen at their right."""
    field = "".join(
        curve(f"M{640 + k * 44},{388 - k * 2} Q{700 + k * 40},400 {720 + k * 52},452", "#4c8c24", 5, 0.4)
        for k in range(9)
    )
    pales = "".join(
        shape(f"M{x},462 V408 L{x + 8},396 L{x + 16},408 V462 Z", "#fff6e4", "#6b4a1a", 3) for x in range(904, 1140, 30)
    )
    return (
        scenery.sky("day", (956, 196))
        + "".join(scenery.cloud(*place) for place in ((196, 196, 0.42), (60, 120, 0.6), (1080, 130, 0.5)))
        + scenery.hills(350, ("#a8e08c", "#6cb45c"), 1.2, 22)
        + "".join(scenery.tree(x, 392, height) for x, height in ((64, 210), (896, 100), (1064, 210), (976, 140)))
        + scenery.hills(384, ("#d0f07a", "#8cc83c", "#5c9c2c"), 3.6, 12)
        + field
        + barn(182, 440)
        + curve("M900,424 H1136 M900,446 H1136", "#6b4a1a", 11)
        + curve("M900,424 H1136 M900,446 H1136", "#f0e0bc", 6)
        + pales
        + scenery.hills(446, ("#b4ec5c", "#5cac2c", "#2c7c24"), 0.4, 8)
        + scenery.grass(470, "#c8f47a", 46, ("#fff", "#ff8ab0", "#ffe27a"))
        + stands(190, 492, 0.54, 220, 180, standing_cow())
        + hay(988, 466, 0.66)
        + at(988, 408, 0.46, chicken())
        + stands(934, 492, 0.56, 190, 170, standing_sheep())
        + hay(78, 484, 0.8)
        + stands(1072, 492, 0.42, 190, 170, standing_sheep())
    )
