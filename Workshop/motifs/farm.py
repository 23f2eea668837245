"""On the farm."""

from draw import at, rounded, shape, symbol
from motifs import around, eyes, shine
from sheets import gradients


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


def farmyard(game):
    """Fields, a barn and a fence."""
    body = (
        gradients(day=("#3ca8f0", "#a8e4ff", "#fff8dc"))
        + '<rect width="1136" height="640" fill="url(#day)"/><circle cx="930" cy="110" r="170" fill="url(#glow)"/>'
        + '<circle cx="930" cy="110" r="52" fill="url(#yellowBall)"/>'
    )
    for x, y, r in ((180, 100, 40), (230, 84, 54), (290, 104, 38), (660, 70, 34), (706, 60, 44)):
        body += f'<circle cx="{x}" cy="{y}" r="{r}" fill="#fff" opacity="0.85"/>'
    for path, color in (
        ("M0,400 Q240,320 520,390 T1136,360 V640 H0 Z", "#7ac23c"),
        ("M0,470 Q300,400 640,470 T1136,440 V640 H0 Z", "#a8d84a"),
        ("M0,550 Q300,500 568,550 T1136,530 V640 H0 Z", "#5aa82a"),
    ):
        body += f'<path d="{path}" fill="{color}"/>'
    body += (
        shape("M14,520 V330 L92,250 L170,330 V520 Z", "url(#red)", "#4a0408", 5)
        + shape("M2,340 L92,244 L182,340 L172,352 L92,268 L12,352 Z", "#fff6e4", "#4a0408", 4)
        + rounded(58, 410, 68, 110, 4, "#fff6e4", "#4a0408", 4)
        + '<path d="M58,410 L126,520 M126,410 L58,520" stroke="#8f0010" stroke-width="6"/>'
        + rounded(72, 310, 40, 44, 20, "#4a0408")
    )
    for x in range(980, 1150, 38):
        body += shape(f"M{x},560 V470 L{x + 10},456 L{x + 20},470 V560 Z", "#fff6e4", "#6b4a1a", 3)
    return (
        body
        + '<path d="M970,490 H1136 M970,530 H1136" stroke="#f0e0bc" stroke-width="10"/>'
        + at(1040, 400, 1, sheep())
    )
