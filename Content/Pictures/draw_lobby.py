#!/usr/bin/env python3
"""Draws the lobby: its hall (lobby_background.png), what lies over the games' icons (lobby.png) and the light that runs
over them (lobby_glow.png), each with a property list. As draw.py, whose shapes it uses. The icons are draw_game_icons.py's.
"""
import itertools
import math

import draw
from draw import at, ball, button, coin, gradients, rounded, shape, sheet, star, symbol, text

LOBSTER = "Lobster Two"
numbers = itertools.count()  # for names that a picture doesn't share with the rest of its sheet
UPRIGHT, FLAT = (199, 365), (300, 180)


def title(x, y, size, words, color="url(#gold)", edge="#2a0420"):
    lines = words.split("\n")
    return "".join(text(x, y + (i - (len(lines) - 1) / 2) * size * 0.92, size, line, edge, edge, size * 0.3, LOBSTER)
                   + text(x, y + (i - (len(lines) - 1) / 2) * size * 0.92, size, line, color, edge, size * 0.12, LOBSTER)
                   for i, line in enumerate(lines))


# ---- What the games are about, each in a box of 130 × 130

def starlight():
    return symbol(shape(star(65, 66, 62, 30), "url(#gold)", "#6b3300", 5)
                  + f'<path d="{star(65, 66, 42, 20)}" fill="#fff" opacity="0.28"/>'
                  + "".join(f'<path d="{star(x, y, r, r / 4, 4)}" fill="#fff"/>'
                            for x, y, r in ((14, 28, 13), (118, 22, 16), (112, 112, 11), (20, 108, 9))))


def zodiac():
    marks = "".join(f'<path d="M65,9 V21" stroke="#3a1c00" stroke-width="5" stroke-linecap="round" '
                    f'transform="rotate({i * 30} 65 65)"/>' for i in range(12))
    beams = shape(star(65, 65, 40, 22, 12), "url(#gold)", "#6b3300", 3)
    return symbol('<circle cx="65" cy="65" r="61" fill="url(#gold)" stroke="#5d2a04" stroke-width="4"/>'
                  f'{marks}<circle cx="65" cy="65" r="43" fill="url(#dark)" stroke="#5d2a04" stroke-width="3"/>{beams}'
                  + ball(65, 65, 17, "yellowBall", "#a86a00"))


def numbered_ball(x, y, radius, fill, outline, number):
    return (ball(x, y, radius, fill, outline) + f'<circle cx="{x}" cy="{y + 2}" r="{radius * 0.55}" fill="#fffdf2"/>'
            + f'<text x="{x}" y="{y + radius * 0.28}" font-family="League Spartan ExtraBold" font-size="{radius * 0.72}" '
            f'text-anchor="middle" fill="#2a0a3a">{number}</text>')


def bingo():
    return symbol(numbered_ball(40, 44, 34, "redBall", "#5c000c", 7) + numbered_ball(92, 52, 32, "greenBall", "#0a4d0c", 42)
                  + numbered_ball(62, 94, 33, "purpleBall", "#2c0452", 21))


def olympus():
    columns = "".join(rounded(x, 56, 16, 50, 2, "url(#marble)", "#6d6a86", 2) for x in (18, 45, 72, 99))
    bolt = "M76,2 L34,72 H62 L48,128 L104,50 H74 L96,2 Z"
    return (gradients(marble=("#ffffff", "#d9d7ee", "#a6a2c8"))
            + symbol(shape("M65,14 L122,48 H8 Z", "url(#marble)", "#6d6a86", 4) + columns
                     + rounded(8, 104, 114, 13, 3, "url(#marble)", "#6d6a86", 3) + shape(bolt, "url(#gold)", "#7a3a00", 5)))


def wonderland():
    return symbol('<g transform="rotate(-14 50 70)">' + rounded(10, 30, 64, 90, 9, "#fffdf4", "#8a0f2c", 3)
                  + shape("M42,98 Q14,76 20,60 Q30,46 42,62 Q54,46 64,60 Q70,76 42,98 Z", "url(#red)", "#7a0010", 3) + "</g>"
                  + shape("M62,10 H114 L108,66 H68 Z", "url(#purpleBall)", "#2c0452", 4)
                  + shape("M65,50 H111 L108,66 H68 Z", "url(#gold)", "#6b3300", 3)
                  + shape("M46,66 Q88,54 128,66 Q128,80 88,82 Q46,80 46,66 Z", "url(#purpleBall)", "#2c0452", 4))


def buffalo():
    horn = "M44,46 Q14,50 10,18 Q2,44 14,60 Q26,74 48,66 Z"
    return (gradients(hide=("#b5712f", "#6d3a12", "#35180a"), ivory=("#fffbe8", "#e8cf9a", "#a9803f"))
            + symbol(shape(horn, "url(#ivory)", "#4a2406", 3)
                     + f'<g transform="translate(130 0) scale(-1 1)">{shape(horn, "url(#ivory)", "#4a2406", 3)}</g>'
                     + shape("M36,42 Q65,18 94,42 Q102,70 88,96 Q80,122 65,122 Q50,122 42,96 Q28,70 36,42 Z", "url(#hide)",
                             "#2a1005", 4)
                     + shape("M44,38 Q65,12 86,38 Q78,58 65,62 Q52,58 44,38 Z", "url(#hide)", "#2a1005", 3)
                     + '<circle cx="49" cy="72" r="6" fill="#ffd84a"/><circle cx="81" cy="72" r="6" fill="#ffd84a"/>'
                     '<circle cx="50" cy="73" r="3" fill="#1a0802"/><circle cx="80" cy="73" r="3" fill="#1a0802"/>'
                     '<ellipse cx="65" cy="104" rx="17" ry="12" fill="#2a1005"/>'
                     '<circle cx="58" cy="103" r="3.5" fill="#8a5a34"/><circle cx="72" cy="103" r="3.5" fill="#8a5a34"/>'))


def diamonds():
    return at(34, 80, 0.62, draw.diamond()) + at(96, 80, 0.62, draw.diamond()) + at(65, 50, 0.82, draw.diamond())


def fire():
    flame = "M66,2 Q74,34 100,48 Q126,70 112,102 Q100,128 65,128 Q28,128 18,100 Q8,72 34,52 Q34,70 46,72 Q40,30 66,2 Z"
    return (gradients(flame=("#fff3a0", "#ffb21e", "#f0441a", "#a8100a"))
            + symbol(shape(flame, "url(#flame)", "#6b0a00", 4)) + at(65, 84, 0.62, draw.seven()))


def pharaoh():
    return (gradients(sand=("#ffe9a0", "#e0a83c", "#94600f"), shade=("#a8701c", "#6b4208", "#3d2402"))
            + symbol(ball(94, 32, 24, "yellowBall", "#c06a00") + shape("M56,22 L112,112 H4 Z", "url(#sand)", "#5d3a04", 4)
                     + shape("M56,22 L112,112 H70 Z", "url(#shade)", "#5d3a04", 3)
                     + '<path d="M44,42 H68 M32,62 H80 M20,82 H92" stroke="#5d3a04" stroke-width="2" opacity="0.5"/>'
                     + shape("M24,84 Q44,64 64,84 Q44,102 24,84 Z", "#fffdf2", "#3d2402", 3)
                     + '<circle cx="44" cy="84" r="7.5" fill="#0a8fb0"/><circle cx="44" cy="84" r="3.5" fill="#12062e"/>'))


def pirate():
    coins = "".join(f'<g transform="translate({x} {y}) scale(0.5)">{coin()}</g>'
                    for x, y in ((14, 34), (40, 24), (66, 26), (88, 36), (28, 40), (54, 38), (76, 42)))
    return (gradients(wood=("#c9793a", "#8a4416", "#4a2006"))
            + symbol(shape("M10,52 Q12,10 65,10 Q118,10 120,52 Z", "url(#wood)", "#2e1202", 4)
                     + '<path d="M18,50 Q20,20 65,20 Q110,20 112,50 Z" fill="#1a0802"/>' + coins
                     + rounded(8, 58, 114, 60, 6, "url(#wood)", "#2e1202", 4)
                     + "".join(rounded(x, 56, 12, 64, 2, "url(#gold)", "#5d2a04", 2) for x in (18, 100))
                     + rounded(50, 56, 30, 32, 5, "url(#gold)", "#5d2a04", 3)
                     + '<circle cx="65" cy="69" r="5" fill="#2e1202"/><path d="M65,70 V80" stroke="#2e1202" stroke-width="5"/>'))


def pearl():
    ribs = "".join(f'<path d="M65,118 L{65 + 62 * math.cos(a):.1f},{74 - 56 * math.sin(a):.1f}" stroke="#b0487a" '
                   'stroke-width="3" opacity="0.7"/>' for a in (math.radians(d) for d in range(20, 170, 20)))
    return (gradients(shell=("#ffe3f0", "#ff9cc4", "#c2407e")) + '<radialGradient id="pearl" cx="0.36" cy="0.3" r="0.8">'
            '<stop offset="0" stop-color="#fff"/><stop offset="0.5" stop-color="#e9f4ff"/><stop offset="1" '
            'stop-color="#9fb0e0"/></radialGradient>'
            + symbol(shape("M65,120 Q20,108 6,72 Q2,52 20,46 Q20,24 42,26 Q50,8 65,12 Q80,8 88,26 Q110,24 110,46 "
                           "Q128,52 124,72 Q110,108 65,120 Z", "url(#shell)", "#7a1c4c", 4) + ribs
                     + '<circle cx="65" cy="78" r="29" fill="url(#pearl)" stroke="#6d7ab0" stroke-width="3"/>'
                     '<ellipse cx="55" cy="66" rx="9" ry="6" fill="#fff" transform="rotate(-30 55 66)"/>'))


def panda():
    return symbol('<circle cx="26" cy="28" r="20" fill="#1d1a2c"/><circle cx="104" cy="28" r="20" fill="#1d1a2c"/>'
                  '<ellipse cx="65" cy="68" rx="57" ry="52" fill="#fffdf8" stroke="#1d1a2c" stroke-width="4"/>'
                  '<ellipse cx="41" cy="64" rx="15" ry="19" fill="#1d1a2c" transform="rotate(24 41 64)"/>'
                  '<ellipse cx="89" cy="64" rx="15" ry="19" fill="#1d1a2c" transform="rotate(-24 89 64)"/>'
                  '<circle cx="44" cy="62" r="6.5" fill="#fff"/><circle cx="86" cy="62" r="6.5" fill="#fff"/>'
                  '<circle cx="45" cy="63" r="3.5" fill="#1d1a2c"/><circle cx="85" cy="63" r="3.5" fill="#1d1a2c"/>'
                  '<ellipse cx="65" cy="84" rx="9" ry="6" fill="#1d1a2c"/>'
                  '<path d="M50,94 Q58,104 65,94 Q72,104 80,94" fill="none" stroke="#1d1a2c" stroke-width="4" '
                  'stroke-linecap="round"/><circle cx="26" cy="88" r="8" fill="#ff9cb4" opacity="0.6"/>'
                  '<circle cx="104" cy="88" r="8" fill="#ff9cb4" opacity="0.6"/>')


def lion():
    return (gradients(mane=("#ffb84a", "#d2691e", "#7a2e08"), fur=("#ffe9a8", "#ffc850", "#e0902a"))
            + symbol(shape(star(65, 66, 63, 50, 16), "url(#mane)", "#4a1a04", 4)
                     + '<circle cx="32" cy="34" r="11" fill="url(#fur)" stroke="#4a1a04" stroke-width="3"/>'
                     '<circle cx="98" cy="34" r="11" fill="url(#fur)" stroke="#4a1a04" stroke-width="3"/>'
                     '<circle cx="65" cy="68" r="39" fill="url(#fur)" stroke="#4a1a04" stroke-width="3"/>'
                     '<circle cx="50" cy="60" r="5.5" fill="#2a0e02"/><circle cx="80" cy="60" r="5.5" fill="#2a0e02"/>'
                     '<circle cx="52" cy="58" r="2" fill="#fff"/><circle cx="82" cy="58" r="2" fill="#fff"/>'
                     '<ellipse cx="65" cy="84" rx="20" ry="14" fill="#fff3d0"/>'
                     + shape("M56,72 H74 L65,83 Z", "#7a2e08", "#4a1a04", 2)
                     + '<path d="M65,82 V90 M54,92 Q65,98 76,92" fill="none" stroke="#4a1a04" stroke-width="3" '
                     'stroke-linecap="round"/>'))


def candy():
    swirl = "".join(f'<path d="M60,52 Q{60 + 30 * math.cos(a):.1f},{52 + 30 * math.sin(a):.1f} '
                    f'{60 + 46 * math.cos(a + 0.9):.1f},{52 + 46 * math.sin(a + 0.9):.1f} L{60 + 46 * math.cos(a + 1.42):.1f},'
                    f'{52 + 46 * math.sin(a + 1.42):.1f} Q{60 + 30 * math.cos(a + 0.52):.1f},{52 + 30 * math.sin(a + 0.52):.1f} '
                    '60,52 Z" fill="#ff3f86"/>' for a in (math.tau * i / 6 for i in range(6)))
    return symbol('<path d="M78,82 L104,126" stroke="#fffdf4" stroke-width="10" stroke-linecap="round"/>'
                  '<circle cx="60" cy="52" r="47" fill="#fffdf4"/>' + swirl
                  + '<circle cx="60" cy="52" r="47" fill="none" stroke="#8a0f4c" stroke-width="4"/>'
                  '<ellipse cx="42" cy="30" rx="14" ry="8" fill="#fff" opacity="0.8" transform="rotate(-35 42 30)"/>'
                  + shape("M6,92 L22,102 L6,114 Z M60,92 L44,102 L60,114 Z", "#43c8ff", "#0a4d8c", 3)
                  + '<ellipse cx="33" cy="103" rx="17" ry="13" fill="#43c8ff" stroke="#0a4d8c" stroke-width="3"/>'
                  '<path d="M26,93 L32,113 M36,92 L42,110" stroke="#fff" stroke-width="4"/>')


def vampire():
    wing = "M65,58 Q50,30 20,28 Q2,30 0,50 Q14,46 22,60 Q34,56 40,74 Q52,68 65,92 Z"
    return symbol(ball(65, 60, 54, "yellowBall", "#a86a00") + shape(wing, "#2a0a3a", "#12041c", 3)
                  + f'<g transform="translate(130 0) scale(-1 1)">{shape(wing, "#2a0a3a", "#12041c", 3)}</g>'
                  + shape("M54,50 L52,30 L62,40 H68 L78,30 L76,50 Q80,78 65,98 Q50,78 54,50 Z", "#3d1454", "#12041c", 3)
                  + '<circle cx="60" cy="54" r="3.5" fill="#ff4a4a"/><circle cx="70" cy="54" r="3.5" fill="#ff4a4a"/>')


def question():
    return symbol(shape(star(65, 65, 62, 48, 12), "url(#purpleBall)", "#2c0452", 4)
                  + text(65, 96, 92, "?", "url(#gold)", "#2c0452", 12))


# ---- The icons

def icon(size, name, motif, *colors):
    """A lit sign in a golden frame. What the lobby writes over an icon covers its lower quarter."""
    width, height = size
    field, inside = f"field{next(numbers)}", f"inside{next(numbers)}"
    upright = height > width
    middle = (width / 2, 128) if upright else (74, 68)
    beams = "".join(f"M{middle[0]},{middle[1]} L{middle[0] + 420 * math.cos(a):.0f},{middle[1] + 420 * math.sin(a):.0f} "
                    f"L{middle[0] + 420 * math.cos(a + 0.2):.0f},{middle[1] + 420 * math.sin(a + 0.2):.0f} Z "
                    for a in (math.tau * i / 16 for i in range(16)))
    lamps = "".join(f'<circle cx="{x:.0f}" cy="{height - 13}" r="3.2" fill="url(#bulbOn)"/>'
                    for x in (18 + i * (width - 36) / (10 if upright else 15) for i in range(11 if upright else 16)))
    body = (gradients(**{field: colors}) + f'<clipPath id="{inside}"><rect x="5" y="5" width="{width - 10}" '
            f'height="{height - 10}" rx="15"/></clipPath><g clip-path="url(#{inside})"><rect width="{width}" height="{height}" '
            f'fill="url(#{field})"/><path d="{beams}" fill="#fff" opacity="0.10"/>'
            f'<circle cx="{middle[0]}" cy="{middle[1]}" r="{110 if upright else 90}" fill="url(#glow)" opacity="0.55"/>'
            f'<path d="M0,{height - 62} Q{width / 2},{height - 84} {width},{height - 62} V{height} H0 Z" fill="#0c0220" opacity="0.45"/>'
            f'{lamps}</g>')
    fit = min(1, (9 if upright else 7.8) / max(map(len, name.split("\n"))))
    if upright:
        body += at(middle[0], middle[1], 1.25, motif()) + title(width / 2, 252, 41 * fit, name)
    else:
        body += at(middle[0], middle[1], 0.88, motif()) + title(206, 82, (38 if "\n" in name else 42) * fit, name)
    return (body + rounded(4, 4, width - 8, height - 8, 17, "none", "#4a2003", 8)
            + rounded(4, 4, width - 8, height - 8, 17, "none", "url(#gold)", 5)
            + rounded(10, 9, width - 20, height * 0.16, 12, "url(#shine)").replace("/>", ' opacity="0.16"/>'))


GAMES = {
    "dazurevudu": (UPRIGHT, "Starlight", starlight, "#6a4cff", "#2a1a9c", "#0c0640"),
    "ravevu3diamonds": (UPRIGHT, "Triple\nDiamonds", diamonds, "#ff5f9e", "#b3125c", "#3d0224"),
    "bingo": (FLAT, "Bingo\nHall", bingo, "#ffb84a", "#e0561a", "#6b1404"),
    "wonderland": (FLAT, "Wonder\nland", wonderland, "#5fe0c8", "#0f8a8c", "#04343d"),
    "zodirivez": (FLAT, "Zodiac", zodiac, "#4a7cff", "#1c2fa8", "#080c3d"),
    "zuvude": (FLAT, "Olympus", olympus, "#7ad7ff", "#2a7ad0", "#0a2a6b"),
    "zavevir": (FLAT, "Buffalo\nRun", buffalo, "#ffcf6a", "#e07a2a", "#6b2404"),
    "ravevu3fire": (FLAT, "Triple\nFire", fire, "#ff7a3c", "#c01a1a", "#3d0206"),
    "vuzedeva": (FLAT, "Pharaoh", pharaoh, "#43c8ff", "#1a6ab0", "#1c1440"),
    "devadiro": (FLAT, "Pirate\nBay", pirate, "#3ce0b0", "#0a7a8c", "#03263d"),
    "rezevaro": (UPRIGHT, "Ocean\nPearl", pearl, "#5fe6ff", "#147ac2", "#04204d"),
    "dadado": (UPRIGHT, "Lucky\nPanda", panda, "#b8f06a", "#3f9c2a", "#0c3a10"),
    "radodovovidezo": (UPRIGHT, "Wild\nSafari", lion, "#ffe27a", "#f08a1a", "#7a2404"),
    "zuvevuva": (FLAT, "Candy\nFair", candy, "#ffb0e0", "#e04aa8", "#6b0a5c"),
    "razadarovez": (FLAT, "Vampire\nNight", vampire, "#8a5cd6", "#46208c", "#12041c"),
    "comingsoon": (None, "Coming\nSoon", question, "#7a6aa8", "#3d2f6b", "#150c2e"),
}


# ---- What stands over them

def ribbon(words, *colors):
    """Around the icon's upper left corner."""
    band = f"band{next(numbers)}"
    return (gradients(**{band: colors}) + '<path d="M4,112 L14,120 V104 Z M112,4 L120,14 H104 Z" fill="#1a0602"/>'
            f'<g filter="url(#shadow)"><path d="M4,112 L4,74 L74,4 L112,4 Z" fill="url(#{band})" stroke="url(#gold)" '
            'stroke-width="3.5" stroke-linejoin="round"/></g>'
            f'<g transform="rotate(-45 48 48)">{text(48, 49.5, 19 if len(words) < 6 else 15, words, "#fff", "#3d0210", 4)}</g>')


def lock():
    return ('<g filter="url(#shadow)"><circle cx="27" cy="26" r="23" fill="url(#dark)" stroke="url(#gold)" stroke-width="4"/>'
            '<path d="M19,25 V19 Q19,10 27,10 Q35,10 35,19 V25" fill="none" stroke="#ffe27a" stroke-width="4.5"/>'
            + rounded(15, 23, 24, 18, 4, "url(#gold)", "#5d2a04", 2)
            + '<circle cx="27" cy="30" r="3" fill="#3a1c00"/><path d="M27,31 V37" stroke="#3a1c00" stroke-width="3"/></g>')


def level():
    return rounded(2, 2, 246, 40, 20, "url(#panel)", "url(#gold)", 4)


def download():
    return ('<circle cx="21" cy="21" r="18" fill="url(#green)" stroke="url(#gold)" stroke-width="3"/>'
            '<path d="M21,9 V26 M13,19 L21,28 L29,19" fill="none" stroke="#fff" stroke-width="5" stroke-linecap="round" '
            'stroke-linejoin="round"/>')


def premium():
    return ball(21, 21, 18, "purpleBall", "#ffe27a") + shape(star(21, 22, 13, 6), "url(#gold)", "#6b3300", 2)


def premium_overlay():
    return (gradients(veil=("rgba(90,20,140,0)", "rgba(60,10,110,0.85)", "rgba(30,4,60,0.95)"))
            + '<rect width="199" height="365" rx="17" fill="url(#veil)"/>' + at(100, 150, 0.8, draw.crown())
            + title(100, 250, 34, "Premium\nGame"))


def tournament():
    return ('<g filter="url(#shadow)">' + shape("M14,8 H42 Q42,34 28,38 Q14,34 14,8 Z", "url(#gold)", "#5d2a04", 3)
            + '<path d="M14,13 Q4,12 6,20 Q8,28 18,28 M42,13 Q52,12 50,20 Q48,28 38,28" fill="none" stroke="#ffcf4a" '
            'stroke-width="4"/>' + rounded(24, 36, 8, 8, 1, "url(#gold)", "#5d2a04", 2)
            + rounded(16, 43, 24, 8, 3, "url(#red)", "#5d2a04", 2) + "</g>")


def jackpot(width, height):
    """Low, so that the download's bar has its place above. Narrow ones have crowns for the word."""
    face = height - 22  # the amount stands below the middle
    marks = (text(43, height - 15, 13, "JACKPOT", "url(#gold)", "#3d0208", 4) if width > 200 else
             at(19, height - 21, 0.16, draw.crown()) + at(width - 19, height - 21, 0.16, draw.crown()))
    return (gradients(screen=("#ff4a5e", "#b3001a", "#4d000c"))
            + rounded(3, 18, width - 6, face - 3, 13, "url(#screen)", "#4a2003", 6)
            + rounded(3, 18, width - 6, face - 3, 13, "none", "url(#gold)", 4) + marks)


def tube(part):
    """The bar of a running download: its light, the dark behind it, and its rim."""
    if part == "frame":
        return rounded(14, 5, 272, 35, 17, "none", "#ffffff", 3)
    if part == "shutter":
        return rounded(14, 5, 272, 35, 17, "#0c0220")
    return gradients(tube=("#ffffff", "#e2e2e2", "#a8a8a8")) + rounded(17, 8, 266, 29, 14, "url(#tube)")


def banner():
    """What the banner's place shows when the server has none. It grows beyond the icons beside it."""
    width, height = 246, 449
    inside = icon(UPRIGHT, "Daily\nJackpots", lambda: at(65, 65, 1, draw.seven()), "#ffcf4a", "#e0242e", "#5c0010")
    coins = "".join(f'<g transform="translate({x} {y}) rotate({turn} 32 32) scale({scale})">{coin()}</g>'
                    for x, y, scale, turn in ((14, 318, 0.9, 0), (62, 334, 1, 20), (112, 326, 1.05, -15), (154, 312, 0.85, 8),
                                              (38, 350, 0.8, 30), (94, 358, 0.85, 0), (136, 348, 0.9, 12)))
    left = (width - 199) / 2 - 10  # the banner's place lies that far to the right
    return (f'<g filter="url(#shadow)"><svg x="{left}" y="{(height - 365) / 2}" width="199" height="365">{inside}</svg>'
            f'</g>{coins}')


def arrow(state, right):
    """As high as the pages, so that the whole edge can be pressed."""
    return f'<g transform="translate(1 143)">{draw.arrow(state, right)}</g>'


LOBBY = {
    "lobby/old_res/game_selector_default_banner.png": (246, 449, banner),
    "lobby/icon_bages/lock/Lock.png": (54, 56, lock), "lobby/icon_bages/lock/level.png": (250, 44, level),
    "lobby/icon_bages/download.png": (42, 42, download), "lobby/icon_bages/premium.png": (42, 42, premium),
    "lobby/icon_bages/premium_overlay.png": (199, 365, premium_overlay),
    "lobby/icon_bages/tournaments.png": (56, 56, tournament),
    "lobby/icon_bages/jackpot/back_horizontal.png": (280, 54, lambda: jackpot(280, 54)),
    "lobby/icon_bages/jackpot/back_vertical.png": (190, 54, lambda: jackpot(190, 54)),
    "lobby/icon_bages/strip/new.png": (124, 124, lambda: ribbon("NEW", "#8cf04a", "#1f8a14")),
    "lobby/icon_bages/strip/featured.png": (124, 124, lambda: ribbon("HOT", "#ff6a5c", "#b3001a")),
    "lobby/icon_bages/strip/comingsoon.png": (124, 124, lambda: ribbon("SOON", "#6ab0ff", "#1c3fa8")),
    "lobby/icon_bages/strip/premium.png": (124, 124, lambda: ribbon("PREMIUM", "#c07aff", "#5a14a8")),
    "top_bar/_old_res/general_transparent_icon.png": (4, 4, lambda: ""),
    "top_bar/_old_res/top_bar_counter.png": (160, 30, lambda: rounded(2, 2, 156, 26, 13, "url(#panel)", "url(#gold)", 3)),
    "top_bar/_old_res/top_bar_scale.png": (150, 20, lambda: rounded(0, 0, 150, 20, 10, "url(#green)")),
}
for _part in ("back", "shutter", "frame"):
    LOBBY[f"lobby/icon_bages/progress_timer/{_part}.png"] = (300, 45, lambda part=_part: tube(part))
for _state in ("disabled", "normal", "pressed"):
    for _side in ("left", "right"):
        LOBBY[f"lobby/page_control/{_side}_{_state}.png"] = (
            78, 390, lambda state=_state, right=_side == "right": arrow(state, right))


# ---- The light

GLOW_STEPS = 30


def glow(width, height, step):
    """A band of light on its way over the icon, a third as large as that."""
    way = (step / (GLOW_STEPS - 1)) * (width + height * 0.5 + 60) - 30
    clip = f"icon{next(numbers)}"
    return (f'<clipPath id="{clip}"><rect x="1" y="1" width="{width - 2}" height="{height - 2}" rx="5"/></clipPath>'
            '<linearGradient id="band"><stop offset="0" stop-color="#fff" stop-opacity="0"/><stop offset="0.6" '
            'stop-color="#fffbe0" stop-opacity="0.75"/><stop offset="1" stop-color="#fff" stop-opacity="0"/></linearGradient>'
            f'<g clip-path="url(#{clip})"><path d="M{way - 30:.1f},0 H{way:.1f} L{way - height * 0.5:.1f},{height} '
            f'H{way - 30 - height * 0.5:.1f} Z" fill="url(#band)"/></g>')


GLOW = {}
for _step in range(GLOW_STEPS):  # every other of the frames; those between repeat them
    for _kind, (_width, _height) in (("vertical", UPRIGHT), ("horizontal", FLAT)):
        _small = (round(_width / 3), round(_height / 3))
        GLOW[f"lobby/iconGlow_{_kind}/{2 * _step + 1:04d}.png"] = (
            *_small, lambda size=_small, step=_step: glow(*size, step))


# ---- The hall

def hall():
    """Arches and lamps that lead to a bright end."""
    width, height = 1136, 640
    body = ('<radialGradient id="air" cx="0.5" cy="0.46" r="0.72"><stop offset="0" stop-color="#8a4ae0"/>'
            '<stop offset="0.4" stop-color="#46209c"/><stop offset="0.75" stop-color="#1f0c5c"/>'
            f'<stop offset="1" stop-color="#0c0430"/></radialGradient><rect width="{width}" height="{height}" fill="url(#air)"/>')
    for i, scale in enumerate((1, 0.74, 0.54, 0.39)):
        left, right, top = 568 - 560 * scale, 568 + 560 * scale, 300 - 360 * scale
        foot = 300 + 240 * scale
        arch = f"M{left:.0f},{foot:.0f} V{300 - 60 * scale:.0f} Q{left:.0f},{top:.0f} 568,{top:.0f} Q{right:.0f},{top:.0f} {right:.0f},{300 - 60 * scale:.0f} V{foot:.0f}"
        body += (f'<path d="{arch}" fill="none" stroke="#14063d" stroke-width="{46 * scale:.0f}" opacity="0.55"/>'
                 f'<path d="{arch}" fill="none" stroke="#ffce5a" stroke-width="{4 * scale:.1f}" opacity="{0.75 - i * 0.1:.2f}"/>')
        for lamp in range(13):
            angle = math.pi * lamp / 12
            x, y = 568 - 560 * scale * math.cos(angle), 300 - 60 * scale - 300 * scale * math.sin(angle)
            body += f'<circle cx="{x:.0f}" cy="{y:.0f}" r="{15 * scale:.0f}" fill="url(#glow)" opacity="0.8"/>'
    for i in range(34):
        x, y = (i * 397 + 60) % width, (i * 173) % 400
        body += (f'<circle cx="{x}" cy="{y}" r="{6 + i * 7 % 20}" opacity="{0.06 + i % 4 * 0.03:.2f}" '
                 f'fill="{("#ffd76a", "#ff7bd0", "#7ad7ff")[i % 3]}"/>')
    floor = f"M350,394 H786 L{width},543 V{height} H0 V543 Z"
    return (body + gradients(carpet=("#c01a4a", "#7a0a34", "#2e0418"), tiles=("#3a1a78", "#1a0838"))
            + f'<path d="{floor}" fill="url(#tiles)"/><path d="M470,394 H666 L930,{height} H206 Z" fill="url(#carpet)"/>'
            f'<path d="M470,394 L206,{height} M666,394 L930,{height}" stroke="#ffce5a" stroke-width="5" opacity="0.8"/>'
            f'<path d="M0,543 L350,394 H786 L{width},543" fill="none" stroke="#ffce5a" stroke-width="4" opacity="0.7"/>')


if __name__ == "__main__":
    sheet("lobby_background", {"lobby/backgr.png": (1136, 640, hall)}, 1140)
    sheet("lobby", LOBBY, 1024)
    sheet("lobby_glow", GLOW, 1024)
