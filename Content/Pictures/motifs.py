"""What the slot games are about: their own symbols, each in a box of 130 × 130, and the scenes behind their reels."""
import math

from draw import at, ball, gradients, rounded, shape, star, symbol

DARK = "#4a1030"


def shine(x, y, rx, ry, turn=-30):
    return f'<ellipse cx="{x}" cy="{y}" rx="{rx}" ry="{ry}" fill="#fff" opacity="0.75" transform="rotate({turn} {x} {y})"/>'


def sprinkles(places):
    colors = "#43c8ff", "#ffe12e", "#8cf04a", "#ff5f9e", "#ffffff"
    return "".join(f'<path d="M{x - 4},{y} L{x + 4},{y + 2}" stroke="{colors[i % 5]}" stroke-width="5" stroke-linecap="round" '
                   f'transform="rotate({i * 57} {x} {y})"/>' for i, (x, y) in enumerate(places))


# ---- Sweets

def cupcake():
    cup = "".join(f'<path d="M{32 + i * 13},78 L{38 + i * 10.5:.0f},121" stroke="#b0246b" stroke-width="4" opacity="0.6"/>' for i in range(6))
    return (gradients(cream=("#ffffff", "#ffd7ec", "#ff8cc4"), paper=("#ff9ad0", "#e0408c", "#8c1258"))
            + symbol(shape("M24,74 H106 L95,124 H35 Z", "url(#paper)", DARK, 4) + cup
                     + shape("M20,76 Q8,58 28,50 Q28,32 46,34 Q50,16 66,16 Q84,16 86,34 Q104,34 102,50 Q122,58 110,76 Q96,88 84,78 "
                             "Q74,90 64,79 Q52,90 44,78 Q30,88 20,76 Z", "url(#cream)", DARK, 4)
                     + sprinkles(((40, 56), (58, 44), (78, 50), (92, 62), (62, 64), (46, 70), (82, 70)))
                     + shine(48, 42, 9, 5) + ball(66, 16, 12, "redBall", "#5c000c")))


def donut():
    return (gradients(dough=("#ffe0a0", "#e0a04a", "#8a4f14"), icing=("#ffb0e0", "#f0559f", "#a81868"))
            + symbol('<circle cx="65" cy="66" r="58" fill="url(#dough)" stroke="#4a2406" stroke-width="4"/>'
                     + shape("M65,14 Q104,16 112,52 Q120,78 100,94 Q92,112 74,106 Q58,120 44,106 Q22,104 20,82 Q4,62 22,42 Q32,16 65,14 Z",
                             "url(#icing)", DARK, 4)
                     + '<circle cx="65" cy="64" r="20" fill="#3a0a2c" stroke="#8a4f14" stroke-width="6"/>'
                     + sprinkles(((40, 38), (62, 26), (88, 34), (100, 58), (94, 82), (70, 96), (44, 92), (30, 68), (34, 50), (82, 50), (48, 78)))
                     + shine(46, 28, 12, 6)))


def ice_cream():
    lines = "".join(f'<path d="M{38 + i * 13},70 L{54 + i * 9},122 M{92 - i * 13},70 L{76 - i * 9},122" stroke="#8a4f14" '
                    'stroke-width="2.5" opacity="0.7"/>' for i in range(4))
    return (gradients(cone=("#ffe0a0", "#e0a04a", "#a8641c"), mint=("#e6fff0", "#8cf0c0", "#2aa87a"), berry=("#ffe0f0", "#ff8cc4", "#d03a86"))
            + symbol(shape("M32,66 H98 L68,127 Q65,130 62,127 Z", "url(#cone)", "#4a2406", 4) + lines
                     + '<circle cx="46" cy="50" r="25" fill="url(#mint)" stroke="#0c5c40" stroke-width="4"/>'
                     '<circle cx="84" cy="50" r="25" fill="url(#berry)" stroke="#7a1450" stroke-width="4"/>'
                     '<circle cx="65" cy="28" r="24" fill="url(#yellowBall)" stroke="#a86a00" stroke-width="4"/>'
                     + shape("M24,62 Q32,78 44,68 Q56,82 66,68 Q78,82 88,68 Q100,78 106,62 Z", "url(#berry)", "#7a1450", 3)
                     + shine(56, 18, 9, 5) + shine(38, 42, 6, 4) + shine(78, 42, 6, 4)))


def lollipop():
    swirl = "".join(f'<path d="M65,48 Q{65 + 26 * math.cos(a):.1f},{48 + 26 * math.sin(a):.1f} {65 + 44 * math.cos(a + 0.9):.1f},'
                    f'{48 + 44 * math.sin(a + 0.9):.1f} L{65 + 44 * math.cos(a + 1.42):.1f},{48 + 44 * math.sin(a + 1.42):.1f} '
                    f'Q{65 + 26 * math.cos(a + 0.52):.1f},{48 + 26 * math.sin(a + 0.52):.1f} 65,48 Z" fill="{color}"/>'
                    for i, color in enumerate(("#ff3f86", "#ffb21e", "#35b51f", "#2f9ce8", "#9b34e0", "#ed1c24"))
                    for a in (math.tau * i / 6,))
    return symbol('<path d="M65,88 V126" stroke="#5c3a20" stroke-width="13" stroke-linecap="round"/>'
                  '<path d="M65,88 V126" stroke="#fffdf4" stroke-width="8" stroke-linecap="round"/>'
                  '<circle cx="65" cy="48" r="45" fill="#fffdf4"/>' + swirl
                  + f'<circle cx="65" cy="48" r="45" fill="none" stroke="{DARK}" stroke-width="4"/>' + shine(46, 26, 14, 7)
                  + shape("M65,94 Q44,82 38,94 Q40,108 65,98 Q90,108 92,94 Q86,82 65,94 Z", "url(#red)", "#5c000c", 3))


def sweet():
    return (gradients(wrap=("#d5fbff", "#43c8ff", "#0a5fd0"))
            + symbol(shape("M40,65 L8,38 Q16,52 6,64 Q16,76 8,94 Z M90,65 L122,38 Q114,52 124,64 Q114,76 122,94 Z", "url(#wrap)", "#0a3070", 4)
                     + '<circle cx="65" cy="65" r="36" fill="url(#wrap)" stroke="#0a3070" stroke-width="4"/>'
                     '<path d="M42,40 Q66,60 50,97 M65,30 Q88,62 72,100 M86,38 Q106,64 92,88" fill="none" stroke="#fff" '
                     'stroke-width="8" opacity="0.8"/>' + shine(50, 46, 10, 6)))


def cookie():
    chips = "".join(f'<circle cx="{x}" cy="{y}" r="{r}" fill="#4a1f08"/>' for x, y, r in
                    ((40, 42, 8), (70, 34, 7), (94, 56, 8), (56, 66, 9), (84, 84, 8), (48, 94, 7), (30, 70, 6)))
    return (gradients(crust=("#ffe0a0", "#d9963f", "#8a4f14"))
            + symbol('<circle cx="65" cy="65" r="56" fill="url(#crust)" stroke="#4a2406" stroke-width="4"/>' + chips + shine(44, 26, 12, 6)))


def cake():
    return (gradients(sponge=("#fff3c0", "#f0b85a"), berries=("#ff8cc4", "#c2246b"))
            + symbol(shape("M14,62 L84,30 Q112,36 118,58 L118,104 L14,116 Z", "url(#sponge)", DARK, 4)
                     + '<path d="M16,88 L117,78" stroke="url(#berries)" stroke-width="11"/>'
                     + shape("M12,62 L84,28 Q114,34 120,58 Q112,74 102,62 Q94,80 82,66 Q72,84 58,68 Q46,84 34,68 Q22,80 12,62 Z", "url(#berries)", DARK, 4)
                     + ball(78, 30, 14, "redBall", "#5c000c") + shine(46, 54, 9, 4)))


# ---- The far north

def eyes(*places, radius=6):
    return "".join(f'<circle cx="{x}" cy="{y}" r="{radius}" fill="#14101c"/><circle cx="{x + 2}" cy="{y - 2}" r="{radius * 0.35:.1f}" fill="#fff"/>'
                   for x, y in places)


def penguin():
    return (gradients(coat=("#5a6ea8", "#26305c", "#0c1230"), belly=("#ffffff", "#f2f7ff", "#bcd0ea"), beak=("#ffd84a", "#f0861a", "#a84a06"))
            + symbol(shape("M42,118 Q26,128 22,120 Q30,108 46,110 Z M88,118 Q104,128 108,120 Q100,108 84,110 Z", "url(#beak)", "#5c2a04", 3)
                     + shape("M24,66 Q4,84 10,104 Q24,102 30,86 Z M106,66 Q126,84 120,104 Q106,102 100,86 Z", "url(#coat)", "#060a1c", 4)
                     + shape("M65,8 Q104,8 106,62 Q110,118 65,120 Q20,118 24,62 Q26,8 65,8 Z", "url(#coat)", "#060a1c", 4)
                     + shape("M65,40 Q56,24 42,32 Q30,44 38,62 Q28,108 65,112 Q102,108 92,62 Q100,44 88,32 Q74,24 65,40 Z", "url(#belly)", "#8aa2c8", 2)
                     + eyes((50, 46), (80, 46)) + shape("M54,56 Q65,48 76,56 Q70,70 65,70 Q60,70 54,56 Z", "url(#beak)", "#5c2a04", 3)
                     + shape("M28,78 Q65,96 102,78 L102,90 Q65,108 28,90 Z", "url(#red)", "#5c000c", 3)
                     + shape("M80,88 L98,86 L102,116 L86,118 Z", "url(#red)", "#5c000c", 3)))


def polar_bear():
    return (gradients(fur=("#ffffff", "#eef5ff", "#a9c3e0"))
            + symbol('<circle cx="28" cy="32" r="18" fill="url(#fur)" stroke="#3a567c" stroke-width="4"/>'
                     '<circle cx="102" cy="32" r="18" fill="url(#fur)" stroke="#3a567c" stroke-width="4"/>'
                     '<circle cx="28" cy="33" r="9" fill="#f5b6c4"/><circle cx="102" cy="33" r="9" fill="#f5b6c4"/>'
                     + shape("M65,14 Q112,16 118,66 Q118,114 65,120 Q12,114 12,66 Q18,16 65,14 Z", "url(#fur)", "#3a567c", 4)
                     + '<ellipse cx="65" cy="88" rx="30" ry="24" fill="#fff" stroke="#8aa8cc" stroke-width="3"/>'
                     + eyes((42, 60), (88, 60), radius=7) + '<ellipse cx="65" cy="76" rx="13" ry="9" fill="#1a1c2c"/>'
                     '<path d="M65,84 V96 M50,94 Q58,106 65,96 Q72,106 80,94" fill="none" stroke="#1a1c2c" stroke-width="4" stroke-linecap="round"/>'
                     + shine(60, 73, 4, 2)))


def fish():
    return (gradients(scales=("#ffe27a", "#ff8a2e", "#d0341a"), fins=("#fff3a0", "#ffb21e", "#c2600a"))
            + symbol(shape("M88,66 L124,32 Q116,66 124,100 Z", "url(#fins)", "#6b1a04", 4)
                     + shape("M46,34 Q62,2 88,38 Z M50,96 Q62,122 82,94 Z", "url(#fins)", "#6b1a04", 4)
                     + shape("M6,68 Q34,20 72,34 Q96,44 104,66 Q96,90 72,98 Q34,112 6,68 Z", "url(#scales)", "#6b1a04", 4)
                     + "".join(f'<path d="M{x},{y - 9} Q{x + 12},{y} {x},{y + 9}" fill="none" stroke="#8c2404" stroke-width="3" opacity="0.6"/>'
                               for x, y in ((56, 52), (56, 72), (72, 58), (72, 78), (86, 68)))
                     + '<circle cx="32" cy="60" r="11" fill="#fff" stroke="#6b1a04" stroke-width="3"/>' + eyes((32, 60))
                     + shine(46, 42, 12, 5, -18)))


def igloo():
    bricks = ('<path d="M8,88 H122 M18,62 H112 M36,38 H94 M44,38 V62 M72,38 V62 M92,62 V88 M30,62 V88 M104,88 V112 M26,88 V112 M65,14 V38" '
              'stroke="#5a8cc0" stroke-width="3" opacity="0.8"/>')
    return (gradients(ice=("#ffffff", "#d5efff", "#7ab8ea"))
            + symbol(shape("M4,114 Q2,14 65,12 Q128,14 126,114 Z", "url(#ice)", "#1c4a80", 4) + bricks
                     + shape("M38,114 V88 Q40,64 65,64 Q90,64 92,88 V114 Z", "url(#ice)", "#1c4a80", 4)
                     + shape("M48,114 V90 Q50,76 65,76 Q80,76 82,90 V114 Z", "#0c2448", "#1c4a80", 3)
                     + '<ellipse cx="65" cy="106" rx="13" ry="10" fill="#ffb21e" opacity="0.7"/>' + shine(38, 34, 14, 6)))


def snowflake():
    arm = '<path d="M65,65 V10 M65,26 L50,14 M65,26 L80,14 M65,42 L50,32 M65,42 L80,32"/>'
    arms = "".join(f'<g transform="rotate({i * 60} 65 65)">{arm}</g>' for i in range(6))
    return symbol(f'<g fill="none" stroke="#0a4d9c" stroke-width="15" stroke-linecap="round">{arms}</g>'
                  f'<g fill="none" stroke="#b8ecff" stroke-width="8" stroke-linecap="round">{arms}</g>'
                  f'<g fill="none" stroke="#fff" stroke-width="3" stroke-linecap="round">{arms}</g>')


# ---- Among the stars

def rocket():
    return (gradients(hull=("#ffffff", "#e3e8f5", "#98a4c4"), jet=("#fffbd0", "#ffb21e", "#f0341a"))
            + symbol('<g transform="rotate(38 65 65)">'
                     + shape("M52,98 Q48,118 65,136 Q82,118 78,98 Z", "url(#jet)", "#8c1404", 3)
                     + shape("M42,66 Q18,80 22,108 L46,94 Z M88,66 Q112,80 108,108 L84,94 Z", "url(#red)", "#5c000c", 4)
                     + shape("M65,-6 Q96,26 90,72 L84,100 H46 L40,72 Q34,26 65,-6 Z", "url(#hull)", "#2c3450", 4)
                     + shape("M65,-6 Q82,10 88,30 H42 Q48,10 65,-6 Z", "url(#red)", "#5c000c", 4)
                     + '<circle cx="65" cy="54" r="15" fill="url(#blue)" stroke="#2c3450" stroke-width="5"/>' + shine(60, 49, 6, 4)
                     + '<path d="M46,88 H84" stroke="#2c3450" stroke-width="4"/></g>'))


def planet():
    return (gradients(gas=("#ffe0a0", "#f09a4a", "#b0381a", "#6b1a3c"), ring=("#d5fbff", "#9b8ae0", "#4a2a9c"))
            + symbol(shape("M4,88 Q-4,66 40,62 L92,44 Q130,34 126,52 Q118,76 64,92 Q14,106 4,88 Z", "url(#ring)", "#26104c", 4)
                     + '<circle cx="65" cy="65" r="42" fill="url(#gas)" stroke="#3a0c1c" stroke-width="4"/>'
                     '<path d="M27,52 Q65,66 101,44 M24,70 Q65,84 106,62 M34,88 Q66,98 98,82" fill="none" stroke="#fff3d0" stroke-width="5" opacity="0.45"/>'
                     + shape("M4,88 Q14,106 64,92 Q118,76 126,52 Q112,72 62,84 Q18,94 4,88 Z", "url(#ring)", "#26104c", 3) + shine(48, 38, 12, 7)))


def astronaut():
    return (gradients(suit=("#ffffff", "#e6ebf7", "#9aa8c8"), visor=("#7ad7ff", "#2a4ac2", "#1a0c4c"))
            + symbol(shape("M20,126 Q18,96 44,92 H86 Q112,96 110,126 Z", "url(#suit)", "#2c3450", 4)
                     + rounded(4, 48, 18, 34, 8, "url(#red)", "#5c000c", 4) + rounded(108, 48, 18, 34, 8, "url(#red)", "#5c000c", 4)
                     + '<circle cx="65" cy="60" r="50" fill="url(#suit)" stroke="#2c3450" stroke-width="4"/>'
                     + rounded(26, 32, 78, 56, 28, "url(#visor)", "#e08e00", 6)
                     + f'<path d="{star(84, 50, 11, 3, 4)} {star(50, 70, 8, 2, 4)}" fill="#fff"/>' + shine(46, 46, 13, 7)
                     + rounded(48, 102, 34, 14, 4, "url(#red)", "#5c000c", 3)))


def ufo():
    lamps = "".join(f'<circle cx="{x}" cy="{y}" r="6" fill="url(#bulbOn)" stroke="#12402c" stroke-width="2"/>' for x, y in ((22, 76), (44, 83), (65, 85), (86, 83), (108, 76)))
    return (gradients(saucer=("#e9d2ff", "#9b5ae0", "#3a0f7c"), dome=("rgba(213,251,255,0.95)", "rgba(67,200,255,0.75)"), slime=("#dcffa0", "#5cc025", "#1a6a10"))
            + symbol(shape("M44,92 L26,126 H104 L86,92 Z", "#fff3a0", "none", 0).replace("/>", ' opacity="0.55"/>')
                     + shape("M46,62 Q44,26 65,24 Q86,26 84,62 Z", "url(#slime)", "#0c3a08", 3) + eyes((57, 42), (73, 42), radius=5)
                     + shape("M32,64 Q32,8 65,8 Q98,8 98,64 Z", "url(#dome)", "#0a4d8c", 4)
                     + shape("M4,76 Q10,56 65,56 Q120,56 126,76 Q112,98 65,98 Q18,98 4,76 Z", "url(#saucer)", "#1c063c", 4) + lamps + shine(48, 24, 10, 5)))


def comet():
    return (gradients(tail=("#ffffff", "#7ad7ff", "#2a4ac2"))
            + symbol(shape("M118,8 Q74,26 44,58 L78,92 Q104,56 118,8 Z M84,6 Q52,26 34,54 L50,62 Z M122,50 Q106,82 78,98 L70,82 Z", "url(#tail)", "#0a2a6b", 3)
                     + shape(star(46, 84, 42, 21), "url(#gold)", "#6b3300", 5) + shine(36, 72, 8, 5)))


# ---- On the farm

def chicken():
    return (gradients(plumage=("#ffffff", "#fff4dc", "#e0b87a"), bill=("#ffe12e", "#f0961a", "#a85a06"))
            + symbol(shape("M46,26 Q36,4 52,8 Q56,-4 66,6 Q80,-2 82,12 Q98,10 86,28 Z", "url(#red)", "#5c000c", 4)
                     + shape("M65,18 Q106,18 108,66 Q122,112 65,122 Q8,112 22,66 Q24,18 65,18 Z", "url(#plumage)", "#6b4a1a", 4)
                     + eyes((46, 54), (84, 54), radius=8) + shape("M46,70 L65,62 L84,70 L65,86 Z", "url(#bill)", "#6b3a04", 4)
                     + '<path d="M48,71 Q65,76 82,71" fill="none" stroke="#6b3a04" stroke-width="3"/>'
                     + shape("M58,86 Q50,106 62,106 Q65,100 68,106 Q80,106 72,86 Z", "url(#red)", "#5c000c", 3)
                     + '<path d="M30,92 Q40,102 46,94 M100,92 Q90,102 84,94" fill="none" stroke="#c2904a" stroke-width="4" stroke-linecap="round"/>'))


def pig():
    return (gradients(skin=("#ffe0e6", "#ffa8ba", "#d9607e"), snout=("#ffc2ce", "#f07a94"))
            + symbol(shape("M18,52 Q0,14 14,10 Q40,12 50,34 Z M112,52 Q130,14 116,10 Q90,12 80,34 Z", "url(#skin)", "#7a1c38", 4)
                     + '<circle cx="65" cy="70" r="52" fill="url(#skin)" stroke="#7a1c38" stroke-width="4"/>' + eyes((42, 58), (88, 58), radius=7)
                     + '<ellipse cx="65" cy="84" rx="27" ry="20" fill="url(#snout)" stroke="#7a1c38" stroke-width="4"/>'
                     '<ellipse cx="55" cy="84" rx="6" ry="8" fill="#7a1c38"/><ellipse cx="75" cy="84" rx="6" ry="8" fill="#7a1c38"/>' + shine(42, 36, 12, 6)))


def dog():
    return (gradients(coat=("#ffe0b0", "#d9964a", "#8a4a14"), ears=("#a8642a", "#5c2c0a"))
            + symbol('<ellipse cx="65" cy="66" rx="46" ry="52" fill="url(#coat)" stroke="#3a1a04" stroke-width="4"/>'
                     + shape("M34,20 Q2,22 6,76 Q14,96 28,82 Q34,54 46,26 Z M96,20 Q128,22 124,76 Q116,96 102,82 Q96,54 84,26 Z", "url(#ears)", "#2a1004", 4)
                     + '<ellipse cx="65" cy="88" rx="30" ry="24" fill="#fff6e4"/>' + eyes((46, 56), (84, 56), radius=8)
                     + '<ellipse cx="65" cy="76" rx="13" ry="10" fill="#1c1010"/>' + shine(60, 72, 4, 3)
                     + '<path d="M65,86 V94 M48,92 Q57,104 65,94 Q73,104 82,92" fill="none" stroke="#3a1a04" stroke-width="4" stroke-linecap="round"/>'
                     + shape("M57,99 Q56,120 65,120 Q74,120 73,99 Q65,106 57,99 Z", "#ff6a80", "#7a1c28", 3)))


def cow():
    return (gradients(hide=("#ffffff", "#f4f0ee", "#b8aeb0"), muzzle=("#ffd7d0", "#f09a94"), horn=("#fffbe8", "#c9a866"))
            + symbol(shape("M34,24 Q16,16 22,-2 Q30,10 48,14 Z M96,24 Q114,16 108,-2 Q100,10 82,14 Z", "url(#horn)", "#5c4210", 4)
                     + shape("M26,34 Q-2,28 2,48 Q14,62 32,50 Z M104,34 Q132,28 128,48 Q116,62 98,50 Z", "#3a3036", "#14101a", 4)
                     + shape("M65,12 Q102,12 102,50 Q104,84 94,104 Q65,126 36,104 Q26,84 28,50 Q28,12 65,12 Z", "url(#hide)", "#2c2228", 4)
                     + shape("M74,14 Q100,16 100,50 Q98,72 84,70 Q66,62 70,36 Z", "#3a3036", "none", 0)
                     + '<circle cx="46" cy="54" r="7" fill="#14101c"/><circle cx="48" cy="52" r="2.5" fill="#fff"/><circle cx="84" cy="54" r="9" fill="#fff"/>' + eyes((84, 54), radius=7)
                     + '<ellipse cx="65" cy="98" rx="37" ry="23" fill="url(#muzzle)" stroke="#7a3434" stroke-width="4"/>'
                     '<ellipse cx="51" cy="93" rx="5" ry="7" fill="#7a3434"/><ellipse cx="79" cy="93" rx="5" ry="7" fill="#7a3434"/>'
                     '<path d="M50,108 Q65,116 80,108" fill="none" stroke="#7a3434" stroke-width="4" stroke-linecap="round"/>'))


def sheep():
    curls = "".join(f'<circle cx="{65 + 43 * math.cos(a):.1f}" cy="{62 + 40 * math.sin(a):.1f}" r="19" fill="url(#wool)" stroke="#7a7488" stroke-width="4"/>'
                    for a in (math.tau * i / 10 for i in range(10)))
    return (gradients(wool=("#ffffff", "#f4f2fa", "#c8c2d8"), face=("#7a6a80", "#3a2c44"))
            + symbol(curls + '<circle cx="65" cy="62" r="44" fill="#f8f6fc"/>'
                     + shape("M38,56 Q8,54 12,72 Q28,80 42,68 Z M92,56 Q122,54 118,72 Q102,80 88,68 Z", "url(#face)", "#1c1024", 3)
                     + shape("M65,36 Q92,38 90,70 Q88,110 65,114 Q42,110 40,70 Q38,38 65,36 Z", "url(#face)", "#1c1024", 4)
                     + '<circle cx="53" cy="66" r="9" fill="#fff"/><circle cx="77" cy="66" r="9" fill="#fff"/>' + eyes((54, 67), (76, 67), radius=5)
                     + '<path d="M58,96 Q65,102 72,96" fill="none" stroke="#ffb0c0" stroke-width="5" stroke-linecap="round"/>'
                     '<circle cx="54" cy="32" r="13" fill="#f8f6fc"/><circle cx="76" cy="32" r="13" fill="#f8f6fc"/><circle cx="65" cy="26" r="14" fill="#fff"/>'))


# ---- Scenes of 1136 × 640

def sky(game, middle="#fff"):
    return (gradients(air=(game.colors[1], game.colors[0], middle)) + '<rect width="1136" height="640" fill="url(#air)"/>'
            '<circle cx="568" cy="210" r="360" fill="url(#glow)" opacity="0.6"/>')


def street(game):
    """Houses of cake along a street of sugar."""
    body = sky(game, "#fff4fa")
    for x, y, r in ((120, 110, 40), (170, 96, 54), (230, 114, 38), (900, 90, 44), (956, 76, 58), (1020, 96, 40)):
        body += f'<circle cx="{x}" cy="{y}" r="{r}" fill="#fff" opacity="0.8"/>'
    body += '<path d="M0,430 Q300,350 568,420 T1136,410 V640 H0 Z" fill="#8cf0c0"/><path d="M0,500 Q300,440 568,500 T1136,480 V640 H0 Z" fill="#f7b6dc"/>'
    for x, color, roof in ((10, "#ffe0a0", "#e0408c"), (964, "#d5fbff", "#9b34e0"), (150, "#ffd7ec", "#43a8e0"), (838, "#fff3a0", "#e86a2a")):
        width, top = 160, 250 if x in (10, 964) else 320
        body += (rounded(x, top, width, 330, 8, color, DARK, 4)
                 + shape(f"M{x - 18},{top + 6} L{x + 80},{top - 96} L{x + 178},{top + 6} Q{x + 150},{top + 34} {x + 128},{top + 8} Q{x + 104},{top + 36} {x + 80},{top + 8} "
                         f"Q{x + 56},{top + 36} {x + 32},{top + 8} Q{x + 8},{top + 34} {x - 18},{top + 6} Z", roof, DARK, 4)
                 + rounded(x + 30, top + 60, 38, 46, 18, "#fff8dc", DARK, 4) + rounded(x + 92, top + 60, 38, 46, 18, "#fff8dc", DARK, 4)
                 + rounded(x + 56, top + 160, 48, 170, 22, roof, DARK, 4))
    for x, scale in ((60, 1.1), (1076, 1.1), (250, 0.7), (886, 0.7)):
        body += at(x, 560, scale, lollipop())
    return body


def stars(count, lowest):
    return "".join(f'<circle cx="{i * 397 % 1136}" cy="{i * 211 % lowest}" r="{1 + i % 3 * 0.8:.1f}" fill="#fff" '
                   f'opacity="{0.4 + i % 4 * 0.15:.2f}"/>' for i in range(count))


def polar_night(game):
    """Northern lights over the ice."""
    body = gradients(night=("#050a2e", "#0c2a5c", "#2a7a9c")) + '<rect width="1136" height="640" fill="url(#night)"/>' + stars(90, 340)
    for i, (color, y) in enumerate((("#3cf0a8", 60), ("#5ad0ff", 110), ("#b06aff", 30))):
        body += (f'<linearGradient id="veil{i}" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="{color}" stop-opacity="0"/>'
                 f'<stop offset="0.6" stop-color="{color}" stop-opacity="0.55"/><stop offset="1" stop-color="{color}" stop-opacity="0"/></linearGradient>'
                 f'<path d="M0,{y + 60} Q200,{y - 60} 420,{y + 40} T800,{y + 10} T1136,{y + 50} V{y + 250} Q900,{y + 160} 700,{y + 240} T300,{y + 220} T0,{y + 260} Z" fill="url(#veil{i})"/>')
    ice = gradients(ice2=("#ffffff", "#b8e4ff", "#5a9cd0"))
    body += ice + shape("M0,420 L70,300 L130,390 L200,270 L290,430 Z M846,430 L930,280 L1000,380 L1070,250 L1136,360 V430 Z", "url(#ice2)", "#1c4a80", 4)
    body += '<path d="M0,430 Q300,380 568,430 T1136,420 V640 H0 Z" fill="#eaf7ff"/><path d="M0,520 Q300,470 568,530 T1136,500 V640 H0 Z" fill="#c2e2f7"/>'
    return body + at(168, 445, 0.62, penguin()) + at(968, 445, 0.62, igloo())


def launch_site(game):
    """The night sky over the moon."""
    body = gradients(space=("#0c0430", "#3a0f7c", "#b0389c")) + '<rect width="1136" height="640" fill="url(#space)"/>' + stars(140, 460)
    for x, y, r, color in ((250, 90, 120, "#ff7bd0"), (900, 160, 170, "#5a7cff"), (560, 60, 140, "#9b5ae0")):
        body += f'<radialGradient id="cloud{r}"><stop offset="0" stop-color="{color}" stop-opacity="0.5"/><stop offset="1" stop-color="{color}" stop-opacity="0"/></radialGradient><circle cx="{x}" cy="{y}" r="{r}" fill="url(#cloud{r})"/>'
    body += gradients(dust=("#e9e4ff", "#9a8ec2", "#4a3c7c")) + '<path d="M0,470 Q300,410 568,450 T1136,430 V640 H0 Z" fill="url(#dust)"/>'
    for x, y, r in ((60, 560, 46), (250, 600, 34), (900, 590, 40), (1070, 520, 50), (140, 500, 18), (980, 500, 20)):
        body += f'<ellipse cx="{x}" cy="{y}" rx="{r}" ry="{r * 0.36:.0f}" fill="#2c2054" opacity="0.55"/>'
    return body + at(168, 170, 0.6, planet()) + at(966, 230, 0.68, rocket()) + at(168, 435, 0.6, astronaut())


def farmyard(game):
    """Fields, a barn and a fence."""
    body = gradients(day=("#3ca8f0", "#a8e4ff", "#fff8dc")) + '<rect width="1136" height="640" fill="url(#day)"/><circle cx="930" cy="110" r="170" fill="url(#glow)"/>' + '<circle cx="930" cy="110" r="52" fill="url(#yellowBall)"/>'
    for x, y, r in ((180, 100, 40), (230, 84, 54), (290, 104, 38), (660, 70, 34), (706, 60, 44)):
        body += f'<circle cx="{x}" cy="{y}" r="{r}" fill="#fff" opacity="0.85"/>'
    for path, color in (("M0,400 Q240,320 520,390 T1136,360 V640 H0 Z", "#7ac23c"), ("M0,470 Q300,400 640,470 T1136,440 V640 H0 Z", "#a8d84a"), ("M0,550 Q300,500 568,550 T1136,530 V640 H0 Z", "#5aa82a")):
        body += f'<path d="{path}" fill="{color}"/>'
    body += (shape("M14,520 V330 L92,250 L170,330 V520 Z", "url(#red)", "#4a0408", 5) + shape("M2,340 L92,244 L182,340 L172,352 L92,268 L12,352 Z", "#fff6e4", "#4a0408", 4)
             + rounded(58, 410, 68, 110, 4, "#fff6e4", "#4a0408", 4) + '<path d="M58,410 L126,520 M126,410 L58,520" stroke="#8f0010" stroke-width="6"/>' + rounded(72, 310, 40, 44, 20, "#4a0408"))
    for x in range(980, 1150, 38):
        body += shape(f"M{x},560 V470 L{x + 10},456 L{x + 20},470 V560 Z", "#fff6e4", "#6b4a1a", 3)
    return body + '<path d="M970,490 H1136 M970,530 H1136" stroke="#f0e0bc" stroke-width="10"/>' + at(1040, 400, 1, sheep())
