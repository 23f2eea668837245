"""What the lobby's icons and some games share."""
import math

import draw
from draw import at, ball, coin, rounded, shape, star, symbol, text
from motifs import on_circle
from sheets import gradients


def starlight():
    return symbol(
        shape(star(65, 66, 62, 30), "url(#gold)", "#6b3300", 5)
        + f'<path d="{star(65, 66, 42, 20)}" fill="#fff" opacity="0.28"/>'
        + "".join(
            f'<path d="{star(x, y, r, r / 4, 4)}" fill="#fff"/>'
            for x, y, r in ((14, 28, 13), (118, 22, 16), (112, 112, 11), (20, 108, 9))
        )
    )


def zodiac():
    marks = "".join(
        '<path d="M65,9 V21" stroke="#3a1c00" stroke-width="5" stroke-linecap="round" '
        f'transform="rotate({i * 30} 65 65)"/>'
        for i in range(12)
    )
    beams = shape(star(65, 65, 40, 22, 12), "url(#gold)", "#6b3300", 3)
    return symbol(
        '<circle cx="65" cy="65" r="61" fill="url(#gold)" stroke="#5d2a04" stroke-width="4"/>'
        f'{marks}<circle cx="65" cy="65" r="43" fill="url(#dark)" stroke="#5d2a04" stroke-width="3"/>{beams}'
        + ball(65, 65, 17, "yellowBall", "#a86a00")
    )


def numbered_ball(x, y, radius, fill, outline, number):
    return (
        ball(x, y, radius, fill, outline)
        + f'<circle cx="{x}" cy="{y + 2}" r="{radius * 0.55}" fill="#fffdf2"/>'
        + f'<text x="{x}" y="{y + radius * 0.28}" font-family="League Spartan ExtraBold" font-size="{radius * 0.72}" '
        f'text-anchor="middle" fill="#2a0a3a">{number}</text>'
    )


def bingo():
    return symbol(
        numbered_ball(40, 44, 34, "redBall", "#5c000c", 7)
        + numbered_ball(92, 52, 32, "greenBall", "#0a4d0c", 42)
        + numbered_ball(62, 94, 33, "purpleBall", "#2c0452", 21)
    )


def olympus():
    columns = "".join(rounded(x, 56, 16, 50, 2, "url(#marble)", "#6d6a86", 2) for x in (18, 45, 72, 99))
    bolt = "M76,2 L34,72 H62 L48,128 L104,50 H74 L96,2 Z"
    return gradients(marble=("#ffffff", "#d9d7ee", "#a6a2c8")) + symbol(
        shape("M65,14 L122,48 H8 Z", "url(#marble)", "#6d6a86", 4)
        + columns
        + rounded(8, 104, 114, 13, 3, "url(#marble)", "#6d6a86", 3)
        + shape(bolt, "url(#gold)", "#7a3a00", 5)
    )


def fire():
    flame = "M66,2 Q74,34 100,48 Q126,70 112,102 Q100,128 65,128 Q28,128 18,100 Q8,72 34,52 Q34,70 46,72 Q40,30 66,2 Z"
    return (
        gradients(flame=("#fff3a0", "#ffb21e", "#f0441a", "#a8100a"))
        + symbol(shape(flame, "url(#flame)", "#6b0a00", 4))
        + at(65, 84, 0.62, draw.seven())
    )


def pharaoh():
    return gradients(sand=("#ffe9a0", "#e0a83c", "#94600f"), shade=("#a8701c", "#6b4208", "#3d2402")) + symbol(
        ball(94, 32, 24, "yellowBall", "#c06a00")
        + shape("M56,22 L112,112 H4 Z", "url(#sand)", "#5d3a04", 4)
        + shape("M56,22 L112,112 H70 Z", "url(#shade)", "#5d3a04", 3)
        + '<path d="M44,42 H68 M32,62 H80 M20,82 H92" stroke="#5d3a04" stroke-width="2" opacity="0.5"/>'
        + shape("M24,84 Q44,64 64,84 Q44,102 24,84 Z", "#fffdf2", "#3d2402", 3)
        + '<circle cx="44" cy="84" r="7.5" fill="#0a8fb0"/><circle cx="44" cy="84" r="3.5" fill="#12062e"/>'
    )


def pirate():
    coins = "".join(
        f'<g transform="translate({x} {y}) scale(0.5)">{coin()}</g>'
        for x, y in ((14, 34), (40, 24), (66, 26), (88, 36), (28, 40), (54, 38), (76, 42))
    )
    return gradients(wood=("#c9793a", "#8a4416", "#4a2006")) + symbol(
        shape("M10,52 Q12,10 65,10 Q118,10 120,52 Z", "url(#wood)", "#2e1202", 4)
        + '<path d="M18,50 Q20,20 65,20 Q110,20 112,50 Z" fill="#1a0802"/>'
        + coins
        + rounded(8, 58, 114, 60, 6, "url(#wood)", "#2e1202", 4)
        + "".join(rounded(x, 56, 12, 64, 2, "url(#gold)", "#5d2a04", 2) for x in (18, 100))
        + rounded(50, 56, 30, 32, 5, "url(#gold)", "#5d2a04", 3)
        + '<circle cx="65" cy="69" r="5" fill="#2e1202"/><path d="M65,70 V80" stroke="#2e1202" stroke-width="5"/>'
    )


def candy():
    swirl = "".join(
        f'<path d="M60,52 Q{on_circle(60, 52, 30, a)} {on_circle(60, 52, 46, a + 0.9)}'
        f" L{60 + 46 * math.cos(a + 1.42):.1f},{52 + 46 * math.sin(a + 1.42):.1f} Q{on_circle(60, 52, 30, a + 0.52)} "
        '60,52 Z" fill="#ff3f86"/>'
        for a in (math.tau * i / 6 for i in range(6))
    )
    return symbol(
        '<path d="M78,82 L104,126" stroke="#fffdf4" stroke-width="10" stroke-linecap="round"/>'
        '<circle cx="60" cy="52" r="47" fill="#fffdf4"/>'
        + swirl
        + '<circle cx="60" cy="52" r="47" fill="none" stroke="#8a0f4c" stroke-width="4"/>'
        '<ellipse cx="42" cy="30" rx="14" ry="8" fill="#fff" opacity="0.8" transform="rotate(-35 42 30)"/>'
        + shape("M6,92 L22,102 L6,114 Z M60,92 L44,102 L60,114 Z", "#43c8ff", "#0a4d8c", 3)
        + '<ellipse cx="33" cy="103" rx="17" ry="13" fill="#43c8ff" stroke="#0a4d8c" stroke-width="3"/>'
        '<path d="M26,93 L32,113 M36,92 L42,110" stroke="#fff" stroke-width="4"/>'
    )


def vampire():
    wing = "M65,58 Q50,30 20,28 Q2,30 0,50 Q14,46 22,60 Q34,56 40,74 Q52,68 65,92 Z"
    return symbol(
        ball(65, 60, 54, "yellowBall", "#a86a00")
        + shape(wing, "#2a0a3a", "#12041c", 3)
        + f'<g transform="translate(130 0) scale(-1 1)">{shape(wing, "#2a0a3a", "#12041c", 3)}</g>'
        + shape("M54,50 L52,30 L62,40 H68 L78,30 L76,50 Q80,78 65,98 Q50,78 54,50 Z", "#3d1454", "#12041c", 3)
        + '<circle cx="60" cy="54" r="3.5" fill="#ff4a4a"/><circle cx="70" cy="54" r="3.5" fill="#ff4a4a"/>'
    )


def question():
    return symbol(
        shape(star(65, 65, 62, 48, 12), "url(#purpleBall)", "#2c0452", 4)
        + text(65, 96, 92, "?", "url(#gold)", "#2c0452", 12)
    )


def capitol():
    columns = "".join(
        rounded(x, 84, 6, 26, 2, "#fff", "#8a96b4", 1.5) for x in (10, 21, 32, 43, 54, 70, 81, 92, 103, 114)
    )
    return gradients(dome=("#ffffff", "#eef2fa", "#aab8d4")) + symbol(
        '<path d="M65,16 V-2" stroke="#141a3c" stroke-width="4"/>'
        + shape("M65,-4 L84,2 L65,9 Z", "url(#red)", "#141a3c", 2)
        + rounded(58, 12, 14, 14, 3, "url(#dome)", "#141a3c", 3)
        + shape("M34,58 Q34,24 65,24 Q96,24 96,58 Z", "url(#dome)", "#141a3c", 4)
        + '<path d="M46,56 Q46,34 56,27 M65,56 V25 M84,56 Q84,34 74,27" fill="none" stroke="#8a96b4"'
        ' stroke-width="2.5"/>'
        + rounded(30, 56, 70, 12, 3, "url(#dome)", "#141a3c", 3)
        + shape("M26,84 L65,66 L104,84 Z", "url(#dome)", "#141a3c", 3)
        + rounded(4, 80, 122, 34, 3, "url(#dome)", "#141a3c", 4)
        + columns
        + rounded(0, 112, 130, 12, 3, "url(#dome)", "#141a3c", 4)
        + shape(star(65, 78, 7, 3), "url(#gold)", "#141a3c", 1)
    )
