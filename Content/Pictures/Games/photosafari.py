"""Photo Safari."""
import draw_lobby
from draw import at, gradients, rounded, shape, symbol
from motifs import eyes, shine
from slot_kit import PlainGame


# ---- Whom one meets

def elephant():
    return (gradients(hide=("#d2dcee", "#93a3c2", "#56668a"), ear=("#ffc2cc", "#e08a9c"))
            + symbol(shape("M34,22 Q-6,8 2,56 Q10,92 38,74 Z M96,22 Q136,8 128,56 Q120,92 92,74 Z", "url(#hide)", "#22304c", 4)
                     + shape("M30,32 Q8,26 12,54 Q18,76 34,64 Z M100,32 Q122,26 118,54 Q112,76 96,64 Z", "url(#ear)", "#22304c", 2)
                     + shape("M65,10 Q104,12 102,50 Q100,72 84,78 L82,104 Q80,126 62,124 Q46,120 50,108 Q62,112 62,100 L58,80 Q30,76 28,50 Q26,12 65,10 Z", "url(#hide)", "#22304c", 4)
                     + eyes((46, 48), (84, 48), radius=7) + '<path d="M62,84 H79 M62,94 H79 M58,104 H78" stroke="#56668a" stroke-width="3"/>'
                     + shape("M40,76 Q34,92 44,98 Q52,92 50,79 Z M90,76 Q96,92 88,98 Q80,92 84,79 Z", "#fffbe8", "#4a4430", 3) + shine(50, 24, 11, 5)))


def giraffe():
    spots = "".join(f'<path d="M{x},{y} l9,-4 l8,6 l-2,10 l-11,2 l-7,-7 Z" fill="#a85a1e"/>' for x, y in ((50, 112), (76, 106), (40, 30), (82, 30), (60, 22)))
    return (gradients(coat=("#ffe89c", "#f0b84a", "#c07a1e"))
            + symbol(shape("M44,130 L48,88 H82 L90,130 Z", "url(#coat)", "#5c2a04", 4)
                     + '<path d="M48,24 L44,8 M82,24 L86,8" stroke="#5c2a04" stroke-width="10" stroke-linecap="round"/><circle cx="43" cy="8" r="7" fill="#7a3c0c" stroke="#5c2a04" stroke-width="3"/><circle cx="87" cy="8" r="7" fill="#7a3c0c" stroke="#5c2a04" stroke-width="3"/>'
                     + shape("M30,36 Q2,22 4,42 Q14,54 34,48 Z M100,36 Q128,22 126,42 Q116,54 96,48 Z", "url(#coat)", "#5c2a04", 4)
                     + shape("M65,16 Q102,16 98,50 Q96,62 92,72 Q96,104 65,104 Q34,104 38,72 Q34,62 32,50 Q28,16 65,16 Z", "url(#coat)", "#5c2a04", 4) + spots
                     + '<ellipse cx="65" cy="84" rx="27" ry="19" fill="#fff0c8" stroke="#5c2a04" stroke-width="3"/><ellipse cx="56" cy="80" rx="3.5" ry="5" fill="#5c2a04"/><ellipse cx="74" cy="80" rx="3.5" ry="5" fill="#5c2a04"/>'
                     '<path d="M54,92 Q65,99 76,92" fill="none" stroke="#5c2a04" stroke-width="3.5" stroke-linecap="round"/>' + eyes((47, 54), (83, 54), radius=7)))


def zebra():
    stripes = "M65,10 L59,30 H71 Z M42,18 Q52,28 50,42 L40,34 Z M88,18 Q78,28 80,42 L90,34 Z M30,48 Q44,52 46,64 L32,62 Z M100,48 Q86,52 84,64 L98,62 Z M34,74 Q46,74 48,84 L38,86 Z M96,74 Q84,74 82,84 L92,86 Z M65,38 L60,58 L65,66 L70,58 Z"
    mane = "".join(f'<path d="M{65 + 9 * i},16 l-6,-20 l14,4 Z" fill="#1c1826"/>' for i in (-2, -1, 0, 1, 2))
    return (gradients(hide=("#ffffff", "#f2f2f8", "#c2c2d0"), nose=("#6a6478", "#2c2838"))
            + symbol(mane + shape("M32,32 Q10,10 22,2 Q40,4 46,24 Z M98,32 Q120,10 108,2 Q90,4 84,24 Z", "url(#hide)", "#1c1826", 4)
                     + shape("M65,10 Q104,12 102,52 Q100,76 90,92 Q90,126 65,126 Q40,126 40,92 Q30,76 28,52 Q26,12 65,10 Z", "url(#hide)", "#1c1826", 4)
                     + f'<path d="{stripes}" fill="#1c1826"/>' + shape("M41,94 Q65,84 89,94 Q90,125 65,125 Q40,125 41,94 Z", "url(#nose)", "#1c1826", 3)
                     + '<ellipse cx="54" cy="104" rx="4" ry="5.5" fill="#14101c"/><ellipse cx="76" cy="104" rx="4" ry="5.5" fill="#14101c"/><path d="M54,116 Q65,121 76,116" fill="none" stroke="#d8d4e4" stroke-width="3" stroke-linecap="round"/>'
                     '<circle cx="47" cy="57" r="9" fill="#fff"/><circle cx="83" cy="57" r="9" fill="#fff"/>' + eyes((47, 57), (83, 57), radius=7)))


def flamingo():
    return (gradients(feathers=("#ffd0e0", "#ff7aa8", "#d0306c"), bill=("#fff6e4", "#f0c8a0"))
            + symbol('<path d="M60,96 L56,128 M74,96 L78,112 L70,128" fill="none" stroke="#7a1440" stroke-width="8" stroke-linecap="round" stroke-linejoin="round"/><path d="M60,96 L56,128 M74,96 L78,112 L70,128" fill="none" stroke="#ff9ac0" stroke-width="3.5" stroke-linecap="round" stroke-linejoin="round"/>'
                     '<path d="M52,76 Q18,62 34,40 Q50,22 44,18" fill="none" stroke="#7a1440" stroke-width="24" stroke-linecap="round"/><path d="M52,76 Q18,62 34,40 Q50,22 44,18" fill="none" stroke="#ff8cb4" stroke-width="16" stroke-linecap="round"/>'
                     + shape("M40,70 Q60,42 92,52 Q112,48 126,62 Q118,70 120,80 Q100,106 66,102 Q34,98 40,70 Z", "url(#feathers)", "#7a1440", 4)
                     + '<path d="M64,72 Q84,62 104,70 M62,84 Q82,76 102,84" fill="none" stroke="#fff" stroke-width="4" opacity="0.55" stroke-linecap="round"/>'
                     + '<circle cx="44" cy="20" r="17" fill="url(#feathers)" stroke="#7a1440" stroke-width="4"/>' + shape("M30,14 Q10,14 8,32 Q10,44 18,42 Q18,32 32,30 Z", "url(#bill)", "#7a1440", 3)
                     + shape("M9,30 Q8,44 18,42 Q16,36 20,32 Z", "#2c1828", "#2c1828", 1) + eyes((42, 17), radius=5)))


def camera():
    return (gradients(body=("#6a7088", "#34384c", "#161826"), lens=("#c2f0ff", "#3a8cf0", "#0c1c6b", "#0a0c2c"), leather=("#b0643a", "#6b2c10"))
            + symbol(rounded(34, 12, 44, 24, 7, "url(#body)", "#0a0a14", 4) + rounded(90, 18, 20, 14, 5, "url(#red)", "#4a0008", 3)
                     + rounded(4, 28, 122, 88, 15, "url(#body)", "#0a0a14", 4) + rounded(6, 54, 118, 40, 2, "url(#leather)", "#2a0e04", 2)
                     + '<circle cx="65" cy="73" r="37" fill="url(#body)" stroke="#0a0a14" stroke-width="4"/><circle cx="65" cy="73" r="29" fill="none" stroke="#c2c8dc" stroke-width="3"/>'
                     '<circle cx="65" cy="73" r="24" fill="url(#lens)" stroke="#0a0a14" stroke-width="3"/>' + shine(56, 64, 8, 5) + '<circle cx="74" cy="82" r="4" fill="#fff" opacity="0.6"/>'
                     + rounded(98, 36, 20, 12, 4, "#fff6c0", "#0a0a14", 3)))


def jeep():
    def wheel(x):
        return f'<circle cx="{x}" cy="102" r="19" fill="#2a2420" stroke="#0c0806" stroke-width="4"/><circle cx="{x}" cy="102" r="9" fill="#e8dcc0" stroke="#0c0806" stroke-width="3"/>'
    stripes = "".join(f'<path d="M{x},62 l8,0 l-7,34 l-10,0 Z" fill="#3c2408"/>' for x in (24, 50, 76, 102))
    return (gradients(paint=("#fff0b0", "#e8b44a", "#a8701a"), glass=("#e6fbff", "#8ad0f0"))
            + symbol('<path d="M30,60 V22 H92 L104,60" fill="none" stroke="#3c2408" stroke-width="8" stroke-linejoin="round"/>' + shape("M60,58 V30 H88 L98,58 Z", "url(#glass)", "#3c2408", 3)
                     + shape("M6,98 V66 Q6,58 16,58 H112 Q126,60 126,76 V98 Z", "url(#paint)", "#3c2408", 4) + stripes + wheel(34) + wheel(98)
                     + '<circle cx="119" cy="74" r="6" fill="#fff8c0" stroke="#3c2408" stroke-width="3"/>' + rounded(8, 40, 16, 30, 5, "#5c6c3c", "#3c2408", 3)))


# ---- The savanna

def tree(x, y, scale):
    return (f'<g transform="translate({x} {y}) scale({scale})"><path d="M0,0 Q6,-50 -4,-90 M0,-40 Q18,-70 40,-92 M-2,-56 Q-20,-76 -40,-90" fill="none" stroke="#3c1c0c" stroke-width="11" stroke-linecap="round"/>'
            '<path d="M-92,-88 Q-70,-124 -20,-118 Q10,-142 46,-120 Q88,-120 96,-90 Q50,-80 0,-86 Q-50,-78 -92,-88 Z" fill="#4a6a1c"/><path d="M-70,-94 Q-50,-114 -14,-108 Q12,-126 44,-108 Q66,-108 76,-96 Q20,-104 -70,-94 Z" fill="#7a9a2c"/></g>')


def savanna(game):
    """The sun goes down behind the trees."""
    body = gradients(dusk=("#c0304a", "#ff7a2a", "#ffd45a")) + '<rect width="1136" height="640" fill="url(#dusk)"/><circle cx="568" cy="330" r="300" fill="url(#glow)" opacity="0.8"/>'
    body += '<circle cx="190" cy="240" r="100" fill="url(#glow)"/><circle cx="190" cy="240" r="44" fill="#fff6b0"/>'
    body += '<path d="M0,420 L160,350 L260,410 L420,360 L560,420 L760,350 L900,400 L1010,330 L1136,400 V640 H0 Z" fill="#a0482a" opacity="0.75"/>'
    body += gradients(grass=("#e8b03a", "#b8741a")) + '<path d="M0,440 Q300,400 568,440 T1136,430 V640 H0 Z" fill="url(#grass)"/>'
    body += "".join(f'<path d="M{i * 53 % 1136},{470 + i * 29 % 110} q{i % 5 - 2},-14 {i % 7 * 2 - 6},-24" fill="none" stroke="#ffe08a" stroke-width="3" stroke-linecap="round" opacity="0.8"/>' for i in range(120))
    return body + tree(168, 470, 0.95) + tree(972, 466, 1.05) + tree(720, 440, 0.5) + at(176, 476, 0.8, flamingo()) + at(964, 480, 0.8, jeep())


GAME = PlainGame(
    "Photo Safari", ("#ffe08a", "#e07a1e", "#4a1c08"), [draw_lobby.lion, elephant, giraffe, zebra, flamingo],
    wild=draw_lobby.lion, scatter=jeep, bonus=camera, scene=savanna, icon=camera,
    rules=(("WildCard", "Stands for every symbol but the jeep and the camera on their signs."),
           ("Scatter", "Three jeeps anywhere bring eight free spins, and all wins are doubled."),
           ("Bonus", "Three cameras anywhere take a picture of your luck: it shows how many times your bet you win.")))
