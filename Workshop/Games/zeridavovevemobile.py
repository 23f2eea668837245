"""Derby Day: a rider for each reel goes round the track with what that brings, and the player backs one of them."""
import math

from draw import at, rounded, shape, star, symbol, text
from game_files import ByDevice, Machine, Replaced, option, round_end
from layouts import (
    BOARD_BUTTON,
    BOARD_WIN,
    CREAM,
    GOLD,
    MIDDLE,
    appear,
    board,
    button,
    fade,
    include,
    label,
    layout,
    menu,
    node,
    page,
    plate,
    plate_button,
    pulse,
    sprite,
    summary_board,
    timeline,
    title,
)
from motifs import around, circle, curve, ellipse, people, scaled, sports, treasures
from motifs.scenery import at_layout, bush, clouds, grass, hills, sky, tree
from sheets import alone, gradients
from slot_kit import Game, called, win_sounds

ZONE, PREFIX = "zeridavovevemobile", "ZeridavOveve"
COLORS = "#d8f4a0", "#3c9c3c", "#0c3c1c"
INK = "#20140c"
RIDERS = {
    "Red": ("#ff9a8a", "#e8202c", "#84040e"),
    "Blue": ("#a8dcff", "#2a74e8", "#0c2c84"),
    "Green": ("#c8ff8a", "#2cb03c", "#0a5c1c"),
    "Gold": ("#fff6a0", "#ffc01c", "#b06404"),
    "Purple": ("#f0c0ff", "#a43ce0", "#4a0c84"),
}
COATS = ("#c07a3c", "#3c2c2c", "#ece4dc", "#8c4420", "#a8a4b0")
GALLOP, FALL, GLOW, RED = 8, 12, 30, 6  # frames
FLOAT, TURN = "Default Timeline", "run transformation"


# ---- Riders


def leg(x, y, swing, bend, coat):
    knee = x + 20 * math.sin(swing), y + 18 * math.cos(swing)
    foot = knee[0] + 19 * math.sin(swing - bend), knee[1] + 19 * math.cos(swing - bend)
    path = f"M{x:.1f},{y:.1f} L{knee[0]:.1f},{knee[1]:.1f} L{foot[0]:.1f},{foot[1]:.1f}"
    return curve(path, INK, 11) + curve(path, coat, 6) + circle(round(foot[0], 1), round(foot[1], 1), 4.4, INK)


def galloper(number, phase=0.1, tilt=0):
    """From its side, 130 × 130. The phase goes from 0 to 1."""
    silk, coat, angle = list(RIDERS.values())[number], COATS[number], math.tau * phase
    mane = "#fff4dc" if number in (0, 3) else INK if number != 2 else "#b8a898"

    def legs(x, start, shade):
        return "".join(
            leg(
                x + 5 * i,
                78,
                0.95 * math.sin(angle + start + 0.7 * i),
                (
                    0.9 + 0.8 * math.cos(angle + start + 0.7 * i)
                    if x < 60
                    else 0.2 + 0.9 * max(0, math.cos(angle + start + 0.7 * i))
                ),
                shade,
            )
            for i in (0, 1)
        )

    horse = (
        curve(f"M26,58 Q12,{54 + 8 * math.sin(angle):.0f} 2,{64 + 12 * math.sin(angle):.0f}", INK, 12)
        + curve(f"M26,58 Q12,{54 + 8 * math.sin(angle):.0f} 2,{64 + 12 * math.sin(angle):.0f}", mane, 7)
        + legs(36, 0.4, coat)
        + legs(84, 2.6, coat)
        + shape(
            (
                "M24,64 Q26,48 46,50 Q66,56 80,50 Q88,34 100,24 L106,10 L112,21 Q120,26 127,38 Q128,46 119,47 Q110,45"
                " 106,45 Q102,58 96,66 Q96,82 82,84 Q58,88 40,85 Q24,82 24,64 Z"
            ),
            coat,
            INK,
            4.2,
        )
        + curve("M82,48 Q88,32 101,22", mane, 6)
        + circle(112, 30, 3, INK)
        + curve("M108,44 L124,40", INK, 2.4)
        + rounded(46, 52, 26, 22, 4, "#fff", INK, 3)
        + text(59, 70, 19, number + 1, INK, "none", 0)
    )
    rider = (
        curve("M62,48 L80,54 L72,68", INK, 12)
        + curve("M62,48 L80,54 L72,68", "#fff", 7)
        + curve("M72,68 L80,70", INK, 8)
        + shape("M46,40 Q56,22 80,28 L88,40 Q72,52 52,50 Q44,48 46,40 Z", "url(#silk)", INK, 4)
        + curve("M80,34 L96,46", INK, 10)
        + curve("M80,34 L96,46", silk[1], 5.4)
        + circle(91, 21, 10, "#ffd0a8", INK, 3.4)
        + shape("M79,19 Q80,4 94,6 Q103,9 102,17 L112,21 L80,23 Z", "url(#silk)", INK, 3.6)
    )
    return alone(
        gradients(silk=silk)
        + symbol(f'<g transform="translate(0 {5 + 4 * math.sin(angle):.1f}) rotate({tilt} 65 70)">{horse}{rider}</g>')
    )


def racer(number, phase=0.1, shadow=False):
    """A wild card: the rider before a disc in his colour."""
    dark = ellipse(68, 112, 46, 7, "#000", opacity=0.35) if shadow else ""
    return alone(
        gradients(disc=(RIDERS[list(RIDERS)[number]][0], RIDERS[list(RIDERS)[number]][2]))
        + circle(65, 62, 59, "url(#gold)", INK, 4)
        + circle(65, 62, 50, "url(#disc)", INK, 3)
        + curve(
            f"M{20 + 12 * math.sin(phase * 6.3):.0f},88 H{50 + 12 * math.sin(phase * 6.3):.0f} M84,92 H112",
            "#fff",
            3.4,
            0.6,
        )
        + dark
        + at(65, 56, 0.9, galloper(number, phase))
        + symbol(text(65, 124, 34, "WILD", "url(#gold)", "#3a0a02", 9))
    )


def hurdle(light=0.0):
    """White rails over a hedge. It turns red where it stops somebody."""
    rail = "#ff5a4a" if light else "#fff"
    return alone(
        gradients(hedge=("#a8e86a", "#3c9c34", "#0c4c14"))
        + (circle(65, 65, 62, "#ff2a1c", opacity=round(0.25 + 0.45 * light, 2)) if light else "")
        + symbol(
            shape(
                "M12,112 Q4,80 20,72 Q34,60 48,70 Q64,58 82,70 Q98,60 112,72 Q126,82 118,112 Z", "url(#hedge)", INK, 4.4
            )
            + "".join(rounded(x, 24, 12, 92, 4, rail, INK, 4) for x in (16, 102))
            + "".join(
                rounded(8, y, 114, 13, 4, rail, INK, 4)
                + "".join(f'<path d="M{x},{y + 2} h14 l-6,9 h-14 Z" fill="#e8202c"/>' for x in (26, 56, 86))
                for y in (34, 58)
            )
        )
    )


def fall(number, part):
    """He refuses, and stars fly."""
    stars = (
        "".join(shape(star(x, y, 11, 5), "#ffe12e", INK, 2.4) for x, y in around(65, 40, (46, 30), 4, 3 * part))
        if part > 0.4
        else ""
    )
    return (
        at(65, 50 + 6 * part, 0.86, galloper(number, 0.05, -24 * math.sin(math.pi * min(1, 1.2 * part)) + 14 * part))
        + at(65, 88, 0.62, hurdle())
        + stars
    )


def from_above(number):
    """60 × 30, to the right."""
    silk, coat = list(RIDERS.values())[number], COATS[number]
    return (
        f'<path d="M8,15 Q0,12 1,17" stroke="{INK}" stroke-width="4" fill="none"/>'
        + ellipse(25, 15, 20, 7.4, coat, INK, 2.4)
        + shape("M40,11 L53,12 Q59,15 53,18 L40,19 Z", coat, INK, 2.4)
        + ellipse(26, 15, 8, 9.4, silk[1], INK, 2.4)
        + circle(32, 15, 5.6, silk[0], INK, 2.2)
    )


def pennant(number):
    """A rider's place is his cap."""
    return alone(
        gradients(silk=list(RIDERS.values())[number])
        + circle(30, 30, 27, "url(#silk)", INK, 4)
        + circle(30, 30, 20, "none", "#fff", 2)
    )


def choice(number, pressed=False):
    """A card with a rider, 170 × 190."""
    name = list(RIDERS)[number]
    return (
        gradients(silk=RIDERS[name][::-1] if pressed else RIDERS[name])
        + rounded(4, 4, 162, 182, 20, "url(#gold)", INK, 5)
        + rounded(14, 14, 142, 162, 14, "url(#silk)", INK, 3.4)
        + ellipse(85, 126, 56, 9, "#000", opacity=0.3)
        + at(85, 80, 1.04, galloper(number, 0.1 + 0.3 * pressed))
        + rounded(30, 142, 110, 28, 10, "#fff8e0", INK, 3)
        + text(85, 163, 22, ("Ruby", "Marine", "Clover", "Nugget", "Violet")[number], INK, "none", 0)
    )


# ---- The track


def track_point(part, size, lane, clockwise):
    """As the game reckons it; from the middle, upwards."""
    (width, height), radius, corner = size, RADIUS, RADIUS * math.pi / 2
    left = part * 2 * (width + height + 2 * corner)
    for side, (x, y) in enumerate(((-1, 1), (-1, -1), (1, -1), (1, 1))):
        straight = (width, height)[side % 2]
        if left <= straight + corner:
            angle = math.pi + side * math.pi / 2 + max(0, left - straight) / corner * math.pi / 2
            before, heading = min(0, left - straight), math.pi + side * math.pi / 2
            point = x * width / 2 + lane * radius * math.sin(angle) + before * math.cos(
                heading
            ), y * height / 2 - lane * radius * math.cos(angle) + before * math.sin(heading)
            return (-point[0], point[1]) if clockwise else point
        left -= straight + corner


RADIUS, LANE, START, FINISH = 80, 0.17, 0.03, {"phone": 0.85, "tablet": 0.93}
BOXES = {"phone": (100, 130, 750, 400), "tablet": (212, 233, 600, 330)}
TRACKS = {"phone": (30, 200), "tablet": (660, 380)}
CENTRES = {"phone": (985, 300), "tablet": (512, 398)}


def track(device):
    width, height = TRACKS[device]
    middle, broad = 0.51 * RADIUS, 0.68 * RADIUS + 24
    size = round(width + 2 * middle + broad + 12), round(height + 2 * middle + broad + 12)

    def ring(lane, color, line, opacity=1):
        w, h = width + 2 * lane, height + 2 * lane
        return (
            f'<rect x="{size[0] / 2 - w / 2:.1f}" y="{size[1] / 2 - h / 2:.1f}" width="{w:.1f}" height="{h:.1f}"'
            f' rx="{lane:.1f}" fill="none" stroke="{color}" stroke-width="{line}" opacity="{opacity}"/>'
        )

    def across(part):
        (x1, y1), (x2, y2) = (track_point(part, TRACKS[device], lane, device == "phone") for lane in (0.05, 0.97))
        ends = (
            f'x1="{size[0] / 2 + x1:.1f}" y1="{size[1] / 2 - y1:.1f}" x2="{size[0] / 2 + x2:.1f}"'
            f' y2="{size[1] / 2 - y2:.1f}"'
        )
        return (
            f'<line {ends} stroke="#fff" stroke-width="9"/><line {ends} stroke="{INK}" stroke-width="9"'
            ' stroke-dasharray="9 9"/>'
            if part != START
            else f'<line {ends} stroke="#fff" stroke-width="4"/>'
        )

    field = (
        f'<rect x="{(size[0] - width) / 2 - 6:.1f}" y="{(size[1] - height) / 2 - 6:.1f}" width="{width + 12}"'
        f' height="{height + 12}" fill="#4ca03c"/>'
    )
    return size, lambda: (
        field
        + ring(middle, INK, broad + 8)
        + ring(middle, "#fff", broad + 3)
        + ring(middle, "#c8925c", broad - 3)
        + "".join(ring(RADIUS * LANE * (lane + 0.5), "#fff", 1.4, 0.35) for lane in range(1, 5))
        + across(START)
        + across(FINISH[device])
    )


def grounds(game=None):
    crowd = "".join(
        circle(
            340 + 13 * i + 5 * (row % 2),
            236 + 26 * row,
            6,
            ("#ff6a5a", "#ffd84a", "#5aa8ff", "#fff", "#c87aff", "#6ad86a")[(i * 7 + row * 3) % 6],
            "#4a3428",
            1.6,
        )
        for row in range(4)
        for i in range(36)
    )
    stand = (
        rounded(322, 218, 492, 118, 6, "#5c4434", INK, 4)
        + crowd
        + shape("M300,222 L340,166 H796 L836,222 Z", "#e8f4ff", INK, 4)
        + curve("M340,166 L320,222 M440,166 L432,222 M568,166 V222 M696,166 L704,222 M796,166 L816,222", "#9cb8d8", 4)
        + "".join(
            curve(f"M{x},166 V118", INK, 4) + shape(f"M{x},118 L{x + 34},128 L{x},140 Z", color[1], INK, 2.4)
            for x, color in zip(range(360, 800, 100), RIDERS.values())
        )
    )
    rails = "".join(
        curve(f"M0,{y} H1136", "#fff", 7)
        + "".join(curve(f"M{x},{y} V{y + 40}", "#fff", 6) for x in range(20, 1136, 90))
        for y in (362, 548)
    )
    return (
        sky("day", (960, 80))
        + clouds()
        + hills(300, ("#8cd06a", "#3c8c3c"), 1, 16)
        + tree(90, 350, 210, "round", "green")
        + tree(1046, 350, 220, "round", "green")
        + tree(212, 340, 160, "round", "green")
        + tree(930, 340, 160, "round", "green")
        + stand
        + hills(352, ("#a8e070", "#4ca03c"), 2, 4)
        + shape("M0,400 H1136 V548 H0 Z", "#d8a468", "#8c5c2c", 4)
        + rails
        + grass(588, flowers=("#fff", "#ffd84a"))
        + bush(70, 640, 150)
        + bush(1066, 640, 150)
    )


LANES = [506 - 82 * lane for lane in range(5)]


def course(game=None):
    """Of the steeplechase: five lanes."""
    strips = "".join(
        shape(f"M-150,{640 - y - 41} H1286 V{640 - y + 41} H-150 Z", ("#8cd060", "#7cc050")[lane % 2], "#fff", 3)
        for lane, y in enumerate(LANES)
    )
    finish = "".join(
        f'<rect x="{880 + 14 * (i % 2)}" y="{94 + 14 * (i // 2)}" width="14" height="14"'
        f' fill="{("#fff", INK)[(i + i // 2) % 2]}"/>'
        for i in range(58)
    )
    return (
        sky("day", (960, 60))
        + clouds()
        + hills(70, ("#8cd06a", "#3c8c3c"), 1, 10)
        + at_layout(strips + finish + curve("M-150,92 H1286 M-150,506 H1286", "#fff", 8))
        + grass(488, flowers=("#fff", "#ffd84a"))
    )


def film(form, count, draw, size=(130, 130)):
    return {form % number: (*size, lambda part=number / (count - 1): draw(part)) for number in range(count)}


def starting_box(number, pressed=False):
    """240 × 74, with room for the rider."""
    return (
        gradients(wood=("#ffe9a0", "#f0b43c", "#b06a10") if pressed else ("#a46a3c", "#6c3c1c", "#3c1c08"))
        + rounded(3, 3, 234, 68, 12, "url(#wood)", INK, 4)
        + rounded(10, 10, 220, 54, 8, "none", "#ffe9b0", 2)
        + circle(38, 37, 22, list(RIDERS.values())[number][1], INK, 4)
        + text(38, 48, 31, number + 1, "#fff", INK, 5)
    )


def restart():
    return (
        gradients(turf=COLORS)
        + circle(32, 32, 29, "url(#turf)", INK, 4)
        + circle(32, 32, 23, "none", "url(#gold)", 3)
        + at(32, 32, 0.3, treasures.horseshoe())
    )


PICTURES = (
    {f"{ZONE}/track_{device}.png": (*track(device)[0], track(device)[1]) for device in TRACKS}
    | {
        f"{ZONE}/box_{number + 1}{ending}.png": (
            240,
            74,
            lambda number=number, pressed=pressed: starting_box(number, pressed),
        )
        for number in range(5)
        for ending, pressed in (("", False), ("_pressed", True))
    }
    | film(f"{ZONE}/hurdle/%02d.png", RED, lambda part: hurdle(0.2 + 0.8 * math.sin(math.pi * part)))
    | {
        f"{ZONE}/reset.png": (64, 64, restart),
        f"{ZONE}/lane.png": (
            100,
            76,
            lambda: gradients(light=("#fff6a0", "#ffe12e", "#fff6a0"))
            + '<rect width="100" height="76" fill="url(#light)"/>',
        ),
        f"{ZONE}/cup.png": (260, 260, lambda: scaled(2, treasures.trophy())),
    }
    | {
        f"{ZONE}/glow/{frame:02}.png": (
            (
                100,
                60,
                lambda frame=frame: ellipse(50, 30, 42 + frame / 2, 22 + frame / 2, "#fff27a", opacity=0.45)
                + ellipse(50, 30, 34, 16, "#fff", "#ffd81c", 4, 0.8),
            )
            if frame % 5 == 0 and frame <= 15
            else f"{ZONE}/glow/{min(frame, GLOW - frame) // 5 * 5:02}.png"
        )
        for frame in range(GLOW)
    }
)
for _number, (_color, _stops) in enumerate(RIDERS.items()):

    def _riders(draw, number=_number):
        return lambda part=0: draw(number, part)

    PICTURES |= {
        f"{ZONE}/gallop/{_color}_{frame:02}.png": (
            130,
            130,
            lambda number=_number, frame=frame: racer(number, frame / GALLOP),
        )
        for frame in range(GALLOP)
    }
    PICTURES |= {
        f"{ZONE}/run/{_color}_{frame:02}.png": (
            130,
            130,
            lambda number=_number, frame=frame: galloper(number, frame / GALLOP),
        )
        for frame in range(GALLOP)
    }
    PICTURES |= {
        f"{ZONE}/win/{_color}_{frame:02}.png": f"{ZONE}/gallop/{_color}_{frame % GALLOP:02}.png"
        for frame in range(2 * GALLOP)
    }
    PICTURES |= film(f"{ZONE}/fall/{_color}_%02d.png", FALL, _riders(fall)) | {
        f"{ZONE}/Fall{_color}.png": f"{ZONE}/fall/{_color}_{FALL - 1:02}.png",
        f"{ZONE}/Racer{_color}.png": f"{ZONE}/gallop/{_color}_00.png",
    }
    PICTURES |= {
        f"{ZONE}/Racer{_color}_shadow.png": (130, 130, lambda number=_number: racer(number, 0, True)),
        f"{ZONE}/track/{_color}.png": (60, 30, lambda number=_number: from_above(number)),
        f"{ZONE}/place/{_color}.png": (60, 60, lambda number=_number: pennant(number)),
        f"{ZONE}/choice/{_color}.png": (170, 190, lambda number=_number: choice(number)),
        f"{ZONE}/choice/{_color}_pressed.png": (170, 190, lambda number=_number: choice(number, True)),
        f"{ZONE}/strip/{_color}.png": (
            40,
            100,
            lambda stops=_stops: gradients(strip=stops)
            + '<rect width="40" height="100" fill="url(#strip)"/>'
            + "".join(
                shape(
                    f"M0,{y} L20,{y + 12} L40,{y} V{y + 10} L20,{y + 22} L0,{y + 10} Z", "#fff", "none", 0, opacity=0.22
                )
                for y in range(0, 100, 25)
            ),
        ),
    }


# ---- What stands around the reels


def markers(device):
    places = {
        "phone": [(985, 384 - 42 * place) for place in range(5)],
        "tablet": [(50, 560 - 78 * place) for place in range(5)],
    }[device]
    return node(
        *(
            include(f"{ZONE}_place.ccbi", at, scale=0.6 if device == "phone" else 1, tag=place)
            for place, at in enumerate(places, 1)
        ),
        tag=42,
    )


BOARD_PLACE, RESET_PLACE = {"phone": (945, 528), "tablet": (974, 560)}, {"phone": (1050, 528), "tablet": (974, 470)}


def behind(device):
    left, bottom, width, height = BOXES[device]
    glows = node(
        *(
            sprite(
                "glow.png",
                (left + width / 5 * (reel + 0.5), bottom + height),
                scale=(width / 600, 2),
                visible=False,
                tag=reel + 1,
            )
            for reel in range(5)
        ),
        tag=32,
        z=2,
    )
    return [
        sprite(f"{ZONE}/track_{device}.png", CENTRES[device]),
        node(tag=40, z=1),
        glows,
        menu(button(f"{ZONE}/reset", RESET_PLACE[device], states=(), tag=1), tag=41, z=3),
    ]


def front(device):
    return [markers(device), include(f"{ZONE}_scoreboard_{device}.ccbi", BOARD_PLACE[device], tag=43)]


def scoreboard(width):
    return layout(
        "What the race pays.",
        node(
            plate((width, 62), (0, 0)),
            label("RACE PRIZE", 13, (0, 16), GOLD),
            label("$0", 21, (0, -9), CREAM, width=None, tag=1),
            tag=1,
            during={TURN: pulse(0.5, by=1.15)},
        ),
        size=(0, 0),
        timelines=[timeline(TURN, 0.5)],
    )


def popup(about, *parts):
    """It comes by itself."""
    return layout(
        f"{about}.",
        node(node(*parts, at=(-568, -320), name="all"), at=MIDDLE, name="moving", during={FLOAT: appear()}),
        timelines=[timeline(FLOAT, 0.4, autoplay=True)],
    )


def race_end(head, about, medal):
    formula = node(
        label("0", 40, (0, 0), CREAM, anchor=(0, 0.5), name="bet"),
        label("x", 34, (0, 0), GOLD, anchor=(0, 0.5)),
        label("0", 40, (0, 0), CREAM, anchor=(0, 0.5), name="place"),
        label("=", 34, (0, 0), GOLD, anchor=(0, 0.5)),
        at=(640, 366),
        anchor=(0.5, 0),
        name="formula",
    )
    return popup(
        about,
        sprite("rays.png", (568, 340), scale=2.4, opacity=120),
        plate((680, 430), MIDDLE),
        title(head, (568, 470), size=56),
        sprite(medal, (345, 322), scale=0.75 if "cup" in medal else 1.4),
        formula,
        label("0", 62, (640, 290), CREAM, stroke=4, width=420, name="amount"),
        menu(plate_button("COLLECT", (568, 176), tag=1, name="back"), name="menu"),
    )


def lane_layout(number, color):
    """A rider who runs, or has won."""
    run, won = f"Run {number + 1}", f"Win {number + 1}"
    frames = [(round(0.4 * frame / GALLOP, 3), f"{ZONE}/run/{color}_{frame:02}.png") for frame in range(GALLOP)]
    return layout(
        "A rider of the steeplechase.",
        sprite("glow.png", (0, 0), scale=0, during={won: {"scale": [(0, 3), (0.4, 4), (0.8, 3)]}}),
        sprite(
            f"{ZONE}/run/{color}_00.png",
            (0, 0),
            scale=0.68,
            during={
                run: {"frame": frames},
                won: {
                    "frame": frames + [(round(0.4 + time, 3), frame) for time, frame in frames],
                    "scale": [(0, 0.68), (0.4, 0.86), (0.8, 0.68)],
                },
            },
        ),
        size=(0, 0),
        timelines=[timeline(run, 0.4, next=run), timeline(won, 0.8, next=won)],
    )


SHOW = {"visible": [(0, True)]}
NUMBERS = [
    node(
        label(word, 110, MIDDLE, GOLD, stroke=7),
        visible=False,
        during={
            TURN: {"visible": [(0, place == 0), *([(0.7 * place, True)] if place else []), (0.7 * place + 0.7, False)]}
        },
    )
    for place, word in enumerate("321")
]
SELECTION = popup(
    "Who does the player back?",
    plate((846, 470), MIDDLE),
    title("Back a rider!", (568, 500), size=60),
    label(f"{ZONE}_back", 23, (568, 438), width=780),
    menu(
        *(
            button(f"{ZONE}/choice/{color}", (568 + 164 * (number - 2), 296), scale=0.93, tag=number + 1)
            for number, color in enumerate(RIDERS)
        ),
        name="horses",
    ),
    menu(plate_button("KEEP MY RIDER", (568, 136), tag=1, name="close"), name="menu"),
)
FINAL = popup(
    "The riders come into the last section",
    sprite("glow.png", MIDDLE, scale=(9, 6)),
    include(f"{ZONE}_cup.ccbi", (568, 350), name="cup"),
    title("The final furlong!", (568, 160), size=72, stroke=6),
)
RACE_WIN, RACE_END = race_end("Your rider has won!", "The player's rider has won", f"{ZONE}/cup.png"), race_end(
    "Your rider is in!", "The player's rider has come in", f"{ZONE}/{PREFIX}Bonus.png"
)
FILES = {
    "place.ccbi": layout(
        "Who has come in at a place.",
        plate((54, 54), (0, 0), opacity=120),
        *(
            sprite(f"{ZONE}/place/{color}.png", (0, 0), visible=False, during={color: SHOW | appear()})
            for color in RIDERS
        ),
        label("", 26, (0, 0), tag=1, visible=False, during={color: SHOW for color in RIDERS}),
        size=(0, 0),
        timelines=[timeline(name, 0.4) for name in [*RIDERS, "hide"]],
    ),
    "scoreboard_phone.ccbi": scoreboard(138),
    "scoreboard_tablet.ccbi": scoreboard(96),
    "selection.ccbi": SELECTION,
    "final.ccbi": FINAL,
    "race_win.ccbi": RACE_WIN,
    "race_end.ccbi": RACE_END,
    "cup.ccbi": layout(
        "The cup.",
        sprite(
            f"{ZONE}/cup.png",
            (0, 0),
            during={
                FLOAT: {
                    "scale": [(0, 0.3), (0.6, 1.1, "backOut 2"), (1.8, 1, "sineInOut"), (3, 1.1, "sineInOut")],
                    "rotation": [(0, -20), (0.6, 0, "backOut 2"), (3, 0)],
                }
            },
        ),
        size=(0, 0),
        timelines=[timeline(FLOAT, 3)],
    ),
    "place_won.ccbi": layout(
        "A rider's place in the steeplechase.",
        node(plate((62, 58), (0, 0)), label("", 34, (0, 0), GOLD, tag=1), tag=3, scale=0, during={TURN: appear()}),
        size=(0, 0),
        timelines=[timeline(TURN, 0.4)],
    ),
    "lane.ccbi": layout(
        "The lane of the player's rider.",
        sprite(f"{ZONE}/lane.png", (0, 0), scale=(14.6, 1), opacity=0, during={TURN: fade(0, 110)}),
        size=(0, 0),
        timelines=[timeline(TURN, 0.4)],
    ),
    "countdown.ccbi": layout("Three, two, one.", *NUMBERS, timelines=[timeline(TURN, 2.1)]),
    "motivation.ccbi": layout(
        "What to do, and what that has won.",
        node(title("Back a rider!", (0, 0), size=48), during={"You win": {"visible": [(0, False)]}}),
        title("You win %s!", (0, 0), size=48, tag=1, visible=False, during={"You win": SHOW | appear()}),
        size=(0, 0),
        timelines=[timeline(TURN, 0.4), timeline("You win", 0.4)],
    ),
    "flags.ccbi": layout(
        "Flags over the finish.",
        *(
            sprite(
                f"{ZONE}/place/{color}.png",
                (46 * place, 0),
                scale=0.5,
                during={TURN: {"rotation": [(0, -12), (0.6, 12, "sineInOut"), (1.2, -12, "sineInOut")]}},
            )
            for place, color in enumerate(RIDERS)
        ),
        size=(0, 0),
        timelines=[timeline(TURN, 1.2, next=TURN)],
    ),
}
FILES |= {f"rider_{number}.ccbi": lane_layout(number, color) for number, color in enumerate(RIDERS)}


# ---- The bonus game: a steeplechase

WORDS = "1st", "2nd", "3rd", "4th"
PRIZES = node(
    node(
        *(label(word, 27, (0, 108 - 36 * place), GOLD, anchor=(0, 0.5)) for place, word in enumerate(WORDS)),
        size=(90, 130),
        tag=1,
    ),
    node(
        *(label("0", 27, (0, 108 - 36 * place), CREAM, anchor=(0, 0.5), tag=place) for place in range(4)),
        at=(90, 0),
        size=(100, 130),
        tag=2,
    ),
    at=(568, 262),
    anchor=(0.5, 0),
    size=(190, 130),
    tag=3,
)
FILES["bonus_welcome.ccbi"] = board(
    "The bonus game's welcome.",
    plate((720, 440), MIDDLE),
    title("The Steeplechase", (568, 486), size=56),
    label(f"{ZONE}_rules", 24, (568, 426), width=620),
    PRIZES,
    menu(plate_button("START", (568, 176), tag=1), tag=1),
    comes=TURN,
)
FILES["bonus_summary.ccbi"] = summary_board(comes=TURN)
START_X, FINISH_X = 305, 860
RACE = page(
    node(*(include(f"{ZONE}_lane.ccbi", (568, y), tag=rider) for rider, y in enumerate(LANES)), name="lines"),
    node(at=(FINISH_X, 300), name="finish"),
    menu(*(button(f"{ZONE}/box_{rider + 1}", (272, y), tag=rider) for rider, y in enumerate(LANES)), name="buttons"),
    include(f"{ZONE}_flags.ccbi", (812, 74), scale=0.75, name="flags"),
    node(
        *(sprite(f"{ZONE}/run/{color}_00.png", (START_X, y), scale=0.68) for color, y in zip(RIDERS, LANES)),
        name="static",
    ),
    node(
        *(
            node(include(f"{ZONE}_rider_{rider}.ccbi", tag=rider), at=(START_X, y), tag=rider)
            for rider, y in enumerate(LANES)
        ),
        visible=False,
        name="riders",
    ),
    node(
        *(
            node(include(f"{ZONE}_rider_{rider}.ccbi", (FINISH_X, y), visible=False, tag=rider), tag=rider)
            for rider, y in enumerate(LANES)
        ),
        name="winners",
    ),
    node(*(include(f"{ZONE}_place_won.ccbi", (950, y), tag=rider) for rider, y in enumerate(LANES)), name="rewards"),
    plate((440, 70), (568, 74)),
    include(f"{ZONE}_motivation.ccbi", (568, 74), name="motivation"),
    title("They're off!", (568, 74), size=48, visible=False, name="started"),
    include(f"{ZONE}_countdown.ccbi", (0, 0), name="countdown"),
)
FILES["bonus.ccbi"] = layout(
    "A steeplechase. Its pages are the course, the welcome, the race and the summary.",
    page(sprite(f"{ZONE}_course.png", at=MIDDLE, scale=1.25), tag=1),
    page(include(f"{ZONE}_bonus_welcome.ccbi", tag=1), tag=2),
    node(RACE, tag=3),
    page(include(f"{ZONE}_bonus_summary.ccbi", tag=1), tag=4),
)
RACE.tag = 1
BONUS_SETTINGS = {
    "InterfaceFileName": Replaced({"Main": f"{ZONE}_bonus.ccbi"}),
    "AtlasDescriptorTags": Replaced({"Main": ["general", ZONE]}),
    "TagPath": {
        "Pages": {"WelcomeLayer": "2", "GameLayer": "3,1", "CongratulationsLayer": "4"},
        "StartButton": BOARD_BUTTON,
        "LabelsContainerWP": "1,1,1,3,2",
        "StaticPlacesLabelsContainer": "1,1,1,3,1",
        "ParentLabelsContainerWP": "1,1,1,3",
        "FlagsCCB": RACE.path("flags"),
        "MotivationLabelCCB": RACE.path("motivation"),
        "RaceStartedLabel": RACE.path("started"),
        "YouWinMotivationLabel": RACE.path("motivation") + ",1",
        "ButtonRidersContainerNode": RACE.path("buttons"),
        "StaticRidersNode": RACE.path("static"),
        "RidersAnimationNode": RACE.path("riders"),
        "RidersWinAnimationNode": RACE.path("winners"),
        "CountdownCCB": RACE.path("countdown"),
        "WinnerLinesContainer": RACE.path("lines"),
        "FinishNode": RACE.path("finish"),
        "RewardLabelsContainer": RACE.path("rewards"),
        "CollectButton": BOARD_BUTTON,
        "WinAmountLabel": BOARD_WIN,
    },
    "AnimationParameters": {"CongratsWinIncreaseDuration": 1.5, "RaceStartDelay": 2.1, "HorseRaceDurationValue": 6.5},
    "Timelines": {
        "RiderRunLoopTimelineName": "Run %d",
        "RiderWinLoopTimelineName": "Win %d",
        "YouWinLabelTimelineName": "You win",
    },
    "Audio": {
        "BackgroundMusic": "Music/bonus_game.ogg",
        "SoundEffect_Welcome": "Gift_Free_Rounds.wav",
        "SoundEffect_WelcomeStart": "button_click.wav",
        "SoundEffect_SelectHorse": "slots_scatter.wav",
        "SoundEffect_StartRace": "SB_bellring.wav",
        "SoundEffect_Summary": "Gift_Level_Up.wav",
        "SoundEffect_SummaryCounter": "coins.wav",
        "SoundEffect_SummaryClose": "button_click.wav",
    },
}
STEPS = [
    {
        "Decision": "Result",
        "Options": [
            option(number, "Multiplier", value, weight, name=f"Place{5 - number}")
            for number, (value, weight) in enumerate(((30, 5), (60, 4), (120, 3), (250, 2)), 1)
        ],
    }
]


# ---- The game


def guest():
    return people.person(
        hair="wavy",
        color="red",
        eyes="#2f7c9c",
        wears="gown",
        cloth=("#ffe0f0", "#f07ab0", "#94205c"),
        edge="#4a0428",
        hat="flowers",
        necklace="pearls",
        earrings="pearl",
        turn=0.5,
        tilt=-5,
    )


class Derby(Game):
    """Hurdles stop riders."""

    def symbols(self):
        return super().symbols() | {"Hurdle": hurdle}


RULES = (
    ("Icon9", "Guest"),
    ("Icon8", "Lord"),
    ("Icon7", "Trophy"),
    ("Icon6", "Champagne"),
    ("Icon5", "Horseshoe"),
    ("Icon4", "A"),
    ("Icon3", "K"),
    ("Icon2", "Q"),
    ("Icon1", "J"),
)
NAMES = [f"{PREFIX}{name}" for name in [f"Icon{i}" for i in range(1, 10)] + ["Scatter", "Bonus", "Hurdle"]] + [
    "HorseRaceWildCard"
]
RACE_POPUP = {
    "BackButtonTagPath": RACE_WIN.root.path("back"),
    "RiderBetLabelTagPath": RACE_WIN.root.path("bet"),
    "RiderPlaceLabelTagPath": RACE_WIN.root.path("place"),
    "RaceEndPopupWinAmountLabel": RACE_WIN.root.path("amount"),
}
LENGTH, STEP = 180, 30
GAME = Derby(
    PREFIX,
    "Derby Day",
    COLORS,
    [guest, people.gentleman, treasures.trophy, treasures.champagne, treasures.horseshoe],
    wild=lambda: galloper(0),
    scatter=treasures.clover,
    bonus=lambda: sports.medal("gold", 1),
    icon=lambda: galloper(0),
    scene=grounds,
    backgrounds={"course": course},
    files=FILES,
    bonus_steps=STEPS,
    names={"WildCard": "HorseRaceWildCard"},
    room={"phone": (1136, 640), "tablet": (890, 640)},
    machine=Machine(box=BOXES["phone"], tablet=BOXES["tablet"], draws_lines=True, behind=behind, front=front),
    pictures=PICTURES,
    animations={
        f"{kind}{color}": {"FramePathFormat": f"{ZONE}/{folder}/{color}_%02d.png", "FramesCount": count}
        for kind, folder, count in (("Gallop", "gallop", GALLOP), ("Fall", "fall", FALL), ("Win", "win", 2 * GALLOP))
        for color in RIDERS
    }
    | {f"{PREFIX}Hurdle": {"FramePathFormat": f"{ZONE}/hurdle/%02d.png", "FramesCount": RED}},
    settings={
        "Game": {
            "TournamentBar": {"RoomForBoth": 1.9},
            "RoundCompletionActionSequence": round_end(then={"Bonus": "RespinSummary"}),
            "TagPaths": {
                "RaceScoreboardCCB": "43",
                "RaceScoreboardLabel": "43,1,1",
                "RiderPlacesContainer": "42",
                "SlotMachineBackgroundLayer": "40",
                "RiderPlaceLabelTagPath": "1",
            },
            "ResetButtonTagPath": "41,1",
            "SlotMachine": {
                "IconNames": NAMES,
                "ColorsToReelsAssociation": list(RIDERS),
                "RacerIconName": "HorseRaceWildCard",
                "ShadowedRacerIconSuffix": "_shadow",
                "ColoredRacerIconNameFormat": "Racer%s",
                "ColoredRacerIconAnimatedDefaultFormat": "Gallop%s",
                "ColoredRacerObstacleAnimatedFormat": "Fall%s",
                "ColoredRacerIconAnimatedWinFormat": "Win%s",
                "LotteryRewardTypeBlockingPattern": f"{PREFIX}Hurdle",
                "ColoredReelBGNameFormat": f"{ZONE}/strip/%s.png",
            },
            "RacingFeature": {
                "TrackCornerRadius": RADIUS,
                "TrackWidth": TRACKS["phone"][0],
                "TrackHeight": TRACKS["phone"][1],
                "TrackCenterPosition": CENTRES["phone"],
                "AdditionalSizeForSlotMachine": (60, 50),
                "RaceStartRelativeDistance": START,
                "RaceFinishRelativeDistance": ByDevice(*FINISH.values()),
                "DelayBetweenMovings": 0.03,
                "RadialDistanceBetweenRiders": (LANE, 0),
                "ColoredRiderNameFormat": f"{ZONE}/track/%s.png",
                "ColoredRiderScaledSize": ByDevice((40, 20), (44, 22)),
                "SelectedRiderGlowFrameFormat": f"{ZONE}/glow/%02d.png",
                "SelectedRiderGlowScaledSize": (36, 62),
            },
            "Popup": {
                "RaceRestartPopup": {
                    "RaceRestartPopupInterfaceFile": f"{ZONE}_selection.ccbi",
                    "HorseMenuTagPath": SELECTION.root.path("horses"),
                    "CloseButtonTagPath": SELECTION.root.path("close"),
                },
                "ZeridavOveveRaceWinPopup": {"WinRaceEndPopupInterfaceFile": f"{ZONE}_race_win.ccbi"} | RACE_POPUP,
                "ZeridavOveveRaceEndPopup": {
                    "MiniRaceEndWinPopupInterfaceFile": f"{ZONE}_race_end.ccbi",
                    "FormulaDynamicLabelsContainerTagPath": RACE_WIN.root.path("formula"),
                }
                | RACE_POPUP,
                "ZeridavOveveRaceFinalSectionPopup": {
                    "MiniRaceFinalSectionInterfaceFile": f"{ZONE}_final.ccbi",
                    "MiniRaceFinalSectionCupAnimationTagPath": FINAL.root.path("cup"),
                },
            },
            "Audio": {
                "sound for icon win": f"{ZONE}_win_%s.wav",
                "sound for start race": "SB_bellring.wav",
                "sound for horse ouch": "SB_slot_bounce.wav",
                "sound for horse name": f"{ZONE}_horse_%d.wav",
                "sound for horse win": f"{ZONE}_place_%d.wav",
                "sound for race restart popup": "Gift_Free_Rounds.wav",
                "sound for announced horse name": f"{ZONE}_horse_%d.wav",
                "sound for select horse": "SB_enter.wav",
                "sound for you win race popup": "Gift_Level_Up.wav",
                "sound for end win race popup": "SB_collect.wav",
            },
        },
        "Bonus": BONUS_SETTINGS,
    },
    sounds=win_sounds(ZONE, RULES)
    | {
        f"{ZONE}_{kind}_{number}.wav": sound
        for kind, sound in (("horse", "slots_scatter.wav"), ("place", "slots_win.wav"))
        for number in range(1, 6)
    },
    texts={
        f"{ZONE}_back": (
            "Each rider belongs to a reel. Wild cards there take him on. Your race prize grows with every spin, and"
            " counts up to five times."
        ),
        f"{ZONE}_rules": "Five riders, one race. The better your rider's place, the more you win.",
    },
    server={
        "Symbols": called(RULES) | {"WildCard": {"Name": "HorseRaceWildCard", "Weight": 4}, "Hurdle": {"Weight": 3}},
        "Memory": {
            "ReelIndicatorsProgression": [0] * 5,
            "PlayerReelIndicator": -1,
            "PlayerProgressionEndStatus": 0,
            "CrossRoundWinValue": 0,
            "CrossRoundMultiplier": 1,
        },
        "Features": {
            "Bonus": {"Symbols": 3, "Game": ZONE, "IgnoresMultiplier": True},
            "Race": {
                "Symbol": "WildCard",
                "Riders": 5,
                "Length": LENGTH,
                "Step": STEP,
                "Places": [5, 3, 2, 1, 1],
                "Share": 5,
                "Hurdle": "Hurdle",
                "OnHurdles": 0.15,
            },
        },
    },
    lobby={
        "ZoneData": {
            "DisplayName": "Derby Day",
            "ReelIndicatorsProgressionMaxAmount": LENGTH,
            "ReelIndicatorsProgressionEndSection": LENGTH - STEP,
        }
    },
    rules=(
        (
            "WildCard",
            "A rider stands for every symbol but those on signs, and takes the horse of his reel's colour on.",
        ),
        ("Hurdle", "Hurdles stop the riders below them. Some riders fall over one."),
        ("Bonus", "Three rosettes lead to the steeplechase, three clovers to free spins."),
    ),
)
