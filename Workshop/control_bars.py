"""Control bars of games that have more on them than the usual one."""
from layouts import CREAM, Node, button, label, layout, menu, node, stretched, timeline
from sheets import CONTENT

USUAL = "Layouts/game_control_bar.ccbi"
AUTOPLAY = 880, 0  # the place of what chooses the number of rounds


def bar_with(*more):
    """The usual one, for a machine's `bar`."""
    return Node("Layout", *more, file=USUAL)


def autoplay_panel(**more):
    """Chooses the number of rounds. The bar looks for it under the tag 36, with the tag 1 below."""
    dimmed = ("pressed", "disabled")
    return node(
        stretched("game_bar/field.png", (24, 23, 24, 23), (70, 34), (0, 22)),
        menu(
            button("game_bar/auto", (0, 66), states=dimmed, tag=73),
            button("game_bar/minus", (-38, 20), states=dimmed, tag=72, scale=0.62),
            button("game_bar/plus", (38, 20), states=dimmed, tag=71, scale=0.62),
            tag=1,
        ),
        label(None, 22, (0, 69), CREAM, tag=74),
        label(None, 18, (0, 22), CREAM, tag=75),
        tag=1,
        **more,
    )


AUTOPLAY_PANEL = layout(
    "Chooses the number of rounds.",
    autoplay_panel(
        scale=0,
        during={"show": {"scale": [(0, 0), (0.3, 1, "backOut 1.4")]}, "hide": {"scale": [(0, 1), (0.3, 0, "sineIn")]}},
    ),
    size=(0, 0),
    timelines=[timeline("show", 0.3), timeline("hide", 0.3)],
)


def opening_bar(panel, *more):
    """The text of a tablet's bar on which a button opens the panel, as games with an own movement for that have it."""
    with open(f"{CONTENT}/{USUAL}") as file:
        usual = file.read().split("  # How many rounds")[0]
    opener = button("game_bar/auto", (AUTOPLAY[0], 46), "AUTO", size=(112, 50), font_size=22, tag=70)
    return (
        usual.replace("    SpriteMenuItem 7\n", opener.write("    ") + "    SpriteMenuItem 7\n")
        + "".join(part.write("  ") for part in (panel, *more))
        + "end\n"
    )
