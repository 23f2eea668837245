"""The far north."""
from draw import at, shape, symbol
from motifs import eyes, shine
from motifs.scenery import stars
from sheets import gradients


def penguin():
    return gradients(
        coat=("#5a6ea8", "#26305c", "#0c1230"),
        belly=("#ffffff", "#f2f7ff", "#bcd0ea"),
        beak=("#ffd84a", "#f0861a", "#a84a06"),
    ) + symbol(
        shape(
            "M42,118 Q26,128 22,120 Q30,108 46,110 Z M88,118 Q104,128 108,120 Q100,108 84,110 Z",
            "url(#beak)",
            "#5c2a04",
            3,
        )
        + shape(
            "M24,66 Q4,84 10,104 Q24,102 30,86 Z M106,66 Q126,84 120,104 Q106,102 100,86 Z", "url(#coat)", "#060a1c", 4
        )
        + shape("M65,8 Q104,8 106,62 Q110,118 65,120 Q20,118 24,62 Q26,8 65,8 Z", "url(#coat)", "#060a1c", 4)
        + shape(
            "M65,40 Q56,24 42,32 Q30,44 38,62 Q28,108 65,112 Q102,108 92,62 Q100,44 88,32 Q74,24 65,40 Z",
            "url(#belly)",
            "#8aa2c8",
            2,
        )
        + eyes((50, 46), (80, 46))
        + shape("M54,56 Q65,48 76,56 Q70,70 65,70 Q60,70 54,56 Z", "url(#beak)", "#5c2a04", 3)
        + shape("M28,78 Q65,96 102,78 L102,90 Q65,108 28,90 Z", "url(#red)", "#5c000c", 3)
        + shape("M80,88 L98,86 L102,116 L86,118 Z", "url(#red)", "#5c000c", 3)
    )


def polar_bear():
    return gradients(fur=("#ffffff", "#eef5ff", "#a9c3e0")) + symbol(
        '<circle cx="28" cy="32" r="18" fill="url(#fur)" stroke="#3a567c" stroke-width="4"/>'
        '<circle cx="102" cy="32" r="18" fill="url(#fur)" stroke="#3a567c" stroke-width="4"/>'
        '<circle cx="28" cy="33" r="9" fill="#f5b6c4"/><circle cx="102" cy="33" r="9" fill="#f5b6c4"/>'
        + shape("M65,14 Q112,16 118,66 Q118,114 65,120 Q12,114 12,66 Q18,16 65,14 Z", "url(#fur)", "#3a567c", 4)
        + '<ellipse cx="65" cy="88" rx="30" ry="24" fill="#fff" stroke="#8aa8cc" stroke-width="3"/>'
        + eyes((42, 60), (88, 60), radius=7)
        + (
            '<ellipse cx="65" cy="76" rx="13" ry="9" fill="#1a1c2c"/><path d="M65,84 V96 M50,94 Q58,106 65,96'
            ' Q72,106 80,94" fill="none" stroke="#1a1c2c" stroke-width="4" stroke-linecap="round"/>'
        )
        + shine(60, 73, 4, 2)
    )


def fish():
    return gradients(scales=("#ffe27a", "#ff8a2e", "#d0341a"), fins=("#fff3a0", "#ffb21e", "#c2600a")) + symbol(
        shape("M88,66 L124,32 Q116,66 124,100 Z", "url(#fins)", "#6b1a04", 4)
        + shape("M46,34 Q62,2 88,38 Z M50,96 Q62,122 82,94 Z", "url(#fins)", "#6b1a04", 4)
        + shape("M6,68 Q34,20 72,34 Q96,44 104,66 Q96,90 72,98 Q34,112 6,68 Z", "url(#scales)", "#6b1a04", 4)
        + "".join(
            f'<path d="M{x},{y - 9} Q{x + 12},{y} {x},{y + 9}" fill="none" stroke="#8c2404" stroke-width="3"'
            ' opacity="0.6"/>'
            for x, y in ((56, 52), (56, 72), (72, 58), (72, 78), (86, 68))
        )
        + '<circle cx="32" cy="60" r="11" fill="#fff" stroke="#6b1a04" stroke-width="3"/>'
        + eyes((32, 60))
        + shine(46, 42, 12, 5, -18)
    )


def igloo():
    bricks = (
        '<path d="M8,88 H122 M18,62 H112 M36,38 H94 M44,38 V62 M72,38 V62 M92,62 V88 M30,62 V88 M104,88 V112 M26,88'
        ' V112 M65,14 V38" stroke="#5a8cc0" stroke-width="3" opacity="0.8"/>'
    )
    return gradients(ice=("#ffffff", "#d5efff", "#7ab8ea")) + symbol(
        shape("M4,114 Q2,14 65,12 Q128,14 126,114 Z", "url(#ice)", "#1c4a80", 4)
        + bricks
        + shape("M38,114 V88 Q40,64 65,64 Q90,64 92,88 V114 Z", "url(#ice)", "#1c4a80", 4)
        + shape("M48,114 V90 Q50,76 65,76 Q80,76 82,90 V114 Z", "#0c2448", "#1c4a80", 3)
        + '<ellipse cx="65" cy="106" rx="13" ry="10" fill="#ffb21e" opacity="0.7"/>'
        + shine(38, 34, 14, 6)
    )


def snowflake():
    arm = '<path d="M65,65 V10 M65,26 L50,14 M65,26 L80,14 M65,42 L50,32 M65,42 L80,32"/>'
    arms = "".join(f'<g transform="rotate({i * 60} 65 65)">{arm}</g>' for i in range(6))
    return symbol(
        f'<g fill="none" stroke="#0a4d9c" stroke-width="15" stroke-linecap="round">{arms}</g>'
        f'<g fill="none" stroke="#b8ecff" stroke-width="8" stroke-linecap="round">{arms}</g>'
        f'<g fill="none" stroke="#fff" stroke-width="3" stroke-linecap="round">{arms}</g>'
    )


def polar_night(game):
    """Northern lights over the ice."""
    body = (
        gradients(night=("#050a2e", "#0c2a5c", "#2a7a9c"))
        + '<rect width="1136" height="640" fill="url(#night)"/>'
        + stars(90, 340)
    )
    for i, (color, y) in enumerate((("#3cf0a8", 60), ("#5ad0ff", 110), ("#b06aff", 30))):
        body += (
            f'<linearGradient id="veil{i}" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="{color}"'
            f' stop-opacity="0"/><stop offset="0.6" stop-color="{color}" stop-opacity="0.55"/><stop offset="1"'
            f' stop-color="{color}" stop-opacity="0"/></linearGradient>'
            f'<path d="M0,{y + 60} Q200,{y - 60} 420,{y + 40} T800,{y + 10} T1136,{y + 50} V{y + 250}'
            f' Q900,{y + 160} 700,{y + 240} T300,{y + 220} T0,{y + 260} Z" fill="url(#veil{i})"/>'
        )
    ice = gradients(ice2=("#ffffff", "#b8e4ff", "#5a9cd0"))
    body += ice + shape(
        "M0,420 L70,300 L130,390 L200,270 L290,430 Z M846,430 L930,280 L1000,380 L1070,250 L1136,360 V430 Z",
        "url(#ice2)",
        "#1c4a80",
        4,
    )
    body += (
        '<path d="M0,430 Q300,380 568,430 T1136,420 V640 H0 Z" fill="#eaf7ff"/>'
        '<path d="M0,520 Q300,470 568,530 T1136,500 V640 H0 Z" fill="#c2e2f7"/>'
    )
    return body + at(168, 445, 0.62, penguin()) + at(968, 445, 0.62, igloo())
