"""For games that speak to the player, whose scenes derive from MotivationalHintsSceneLayer: the line for hints above
the reels, the mist over them, the texts, and wild cards that multiply."""
from classic_kit import repeated
from draw import at, shape, star, symbol, text
from game_files import Machine
from layouts import CREAM, Node, label, node, plate
from motifs import circle, ellipse
from slot_kit import CELL, FRAMES, blurred, moving

PLACE, PANEL, MIST = (568, 543), 470, 460


def hints_before():
    """The nodes that a machine has in front."""
    left, bottom, *size = Machine.box
    return [
        Node("Layer", Node("ColorLayer", size=size), size=size, position=(left, bottom), visible=False, tag=MIST),
        node(plate((600, 34), PLACE), label("", 20, PLACE, CREAM, tag=1), tag=PANEL),
    ]


def hints_settings(zone, hints, cheers, **features):
    """Of the section "Game"."""
    return {
        "Features": {
            "MotivationalHintsFeature": {
                "MotivationalHintLabel": f"{PANEL},1",
                "MotivationalHintsNode": str(PANEL),
                "NormalMotivationalHintsCount": len(hints),
                "WinMotivationalHintsCount": len(cheers),
            }
        }
        | features,
        "SlotMachine": {"IterationsToShowIconsWhileAnimatingAllLines": [0], "LineDrawerAllLinesBlinkStayDuration": 1.6},
        "Audio": {
            "sound for icon win": f"{zone}_win_%s.wav",
            "sound for scatter icon appeared": f"{zone}_scatter_%d.wav",
            "sound for wild card appeared": f"{zone}_wild.wav",
        },
    }


def hints_texts(zone, welcome, hints, cheers):
    return (
        {f"{zone}_MotivationalHints_{i}": words for i, words in enumerate(hints)}
        | {f"{zone}_MotivationalHintsWinnings_{i}": words for i, words in enumerate(cheers)}
        | {
            f"{zone}_MotivationalHints_Welcome": welcome,
            f"{zone}_MotivationalHintsWinnings_Format": "%s × %d: %s coins",
        }
    )


def hints_sounds(zone, best):
    return (
        {
            f"{zone}_win_{word}.wav": file
            for word, file in (
                ("Low", "slots_win.wav"),
                ("Medium", "coins.wav"),
                ("High", "SB_collect.wav"),
                (best, "DB_winning_line.wav"),
            )
        }
        | {f"{zone}_scatter_{number}.wav": "slots_scatter.wav" for number in (1, 2, 3)}
        | {f"{zone}_wild.wav": "DB_sparkle_animation.wav"}
    )


# ---- Wild cards that multiply


def multiplying(motif, multiplier, edge):
    return (
        lambda: symbol(shape(star(65, 63, 64, 50, 16), "url(#gold)", "#6b3300", 4))
        + at(65, 52, 0.86, motif())
        + text(65, 118, 56, f"X{multiplier}", "#fffbe8", edge, 14)
    )


def multiplying_films(zone, motif, multipliers, edge):
    """When they win."""
    found = {}
    for multiplier in multipliers:
        for frame in range(FRAMES):
            name, back = f"{zone}/moving/WildCardX{multiplier}_%02d.png", FRAMES - frame
            found[name % (frame + 1)] = (
                name % (back + 1)
                if frame > FRAMES // 2
                else (
                    *CELL,
                    lambda multiplier=multiplier, frame=frame: moving(multiplying(motif, multiplier, edge), frame),
                )
            )
    return found


def multiplying_animations(zone, multipliers):
    return {
        f"WildCardX{multiplier}": {
            "FramePathFormat": f"{zone}/moving/WildCardX{multiplier}_%02d.png",
            "FramesCount": FRAMES,
        }
        for multiplier in multipliers
    }


def multiplying_pictures(zone, motif, edge, frames):
    """For games with stacked animals: the wild cards, as they pass by, land and win; and scatters in free rounds."""
    found = multiplying_films(zone, motif, (2, 3), edge) | {f"{zone}/Scatter2.png": f"{zone}/Scatter.png"}
    for multiplier in (2, 3):
        draw = multiplying(motif, multiplier, edge)
        found |= {
            f"{zone}/WildCardX{multiplier}.png": (130, 130, draw),
            f"{zone}/blurred/WildCardX{multiplier}.png": (65, 65, lambda draw=draw: blurred(draw)),
        }
        found |= repeated(
            f"reruvarirur/icons_animations/WildCardX{multiplier}/%05d.png",
            1,
            frames,
            [(100, 100, lambda part=i / 8, multiplier=multiplier: flare(part, multiplier)) for i in range(8)],
        )
    return found


def flare(part, multiplier):
    """100 × 100: light that spreads, and the multiplier, which rises from the card."""
    return (
        ellipse(50, 50, 20 + 28 * part, 20 + 28 * part, "none", "#fffbc0", 9 * (1 - part) + 1, round(1 - part, 2))
        + circle(50, 50, 48, "url(#glow)", opacity=round(0.9 * (1 - part), 2))
        + f'<g opacity="{min(1, 2 - 2 * part):.2f}">'
        + at(50, 50, 0.5 + 0.4 * part, text(65, 86, 70, f"X{multiplier}", "url(#gold)", "#3a0a02", 14))
        + "</g>"
    )


def stacked_screens(*screens):
    """What the reels show at first: a text for each row from the top, such as "#..#.", with a # for each animal."""
    return {
        "StackedZaveviresFeature": {
            "StackedZaveviresIconsConfigurations": [
                ["H1" if rows[row][reel] == "#" else "" for reel in range(5) for row in (2, 1, 0)] for rows in screens
            ]
        }
    }
