"""Layouts as Python: what stands here writes itself in the format of Engine/Layouts/FORMAT.md.

    FROGS = page(
        title("The frogs' pond", at=(568, 560)),
        menu(*(button("frogs/frog", at=(248 + 160 * i, 300)) for i in range(5)), name="frogs"),
        label("0", 30, at=(568, 80), name="total"))
    POND = layout("The pond: its pages are the water, the welcome, the frogs and the summary.",
                  page(sprite("frogs_pond.png", at=MIDDLE, scale=1.25)), WELCOME, FROGS, SUMMARY)

A node with a name gets a tag by itself, and so do those above it: FROGS.path("total") is the tag path for the
configuration. All other keywords are properties of the format. A tuple is several numbers, a colour "#ffd84a". What
timelines do with a node is `during`: {"show": {"scale": [(0, 0), (0.4, 1, "backOut 2")]}}, by the time, the value and
the easing."""
import itertools

MIDDLE = 568, 320
GOLD, WHITE, CREAM, INK = "#ffd84a", "#ffffff", "#ffec96", "#2a0a52"
TITLE, TEXT = "Fonts/LobsterTwo-BoldItalic.otf", "Fonts/LeagueSpartan-ExtraBold.otf"
FIRST_TAG = 9001  # of those that nobody has chosen


class Node:
    def __init__(self, kind, *children, tag=None, name=None, during=None, **properties):
        self.kind, self.children, self.tag, self.name = kind, [child for child in children if child], tag, name
        self.properties, self.during = {
            key: value for key, value in properties.items() if value is not None
        }, during or {}
        self.is_asked_for = name is not None or any(child.is_asked_for for child in self.children)
        taken = {child.tag for child in self.children}  # they may stand in several layouts
        free = (tag for tag in itertools.count(FIRST_TAG) if tag not in taken)
        for child in self.children:
            if child.is_asked_for and child.tag is None:
                child.tag = next(free)

    def path(self, name):
        """The tags that lead from here to the node of that name, such as "9001,9002"."""
        found = self._find(name)
        if found is None:
            raise KeyError(f'No node below the {self.kind} is called "{name}"')
        return ",".join(map(str, found))

    def _find(self, name):
        for child in self.children:
            below = [] if child.name == name else child._find(name)
            if below is not None:
                return [child.tag, *below]
        return None

    def write(self, indent=""):
        inner = indent + "  "
        text = f"{indent}{self.kind}{'' if self.tag is None else f' {self.tag}'}\n"
        text += "".join(f"{inner}{key} {value_of(key, value)}\n" for key, value in self.properties.items())
        for timeline, changes in self.during.items():
            text += f"{inner}in {timeline}\n"
            for key, frames in changes.items():
                text += f"{inner}  {key}\n" + "".join(
                    f"{inner}    {' '.join(value_of(key, part) for part in frame)}\n" for frame in frames
                )
        return text + "".join(child.write(inner) for child in self.children)


def value_of(key, value):
    if isinstance(value, bool):
        return "yes" if value else "no"
    if isinstance(value, (tuple, list)):
        return " ".join(value_of(key, part) for part in value)
    if isinstance(value, str) and key.lower().endswith("color") and value.startswith("#"):
        return " ".join(str(int(value[i : i + 2], 16)) for i in (1, 3, 5))
    return f"{round(value, 3):g}" if isinstance(value, float) else str(value).replace("\n", "\\n")


class Layout:
    """What goes into a file. It begins with what it is `about`, in one sentence or more. The timelines belong to all
    its nodes."""

    def __init__(self, about, root, timelines=()):
        self.about, self.root, self.timelines = about, root, timelines

    def __str__(self):
        first, _, rest = self.root.write().partition("\n  ")
        about, by = self.about, "ritten by draw_games.py."
        about = f"{about} W{by}" if about[-1] in "!?" else about.replace(".", f"; w{by}", 1)
        return f"# {about}\n{first}\n{''.join(self.timelines)}  {rest}end\n"


def layout(about, *children, size=(1136, 640), timelines=()):
    """A game's layout has a child for each page; other layouts have whatever they show."""
    return Layout(about, Node("Node", *children, size=size), timelines)


def timeline(name, seconds, autoplay=False, next=None):
    """`next` is the timeline that follows."""
    return (
        f"  timeline {name}\n    duration {value_of('', seconds)}\n"
        + ("    autoplay\n" if autoplay else "")
        + (f"    next {next}\n" if next else "")
    )


# ---- Nodes


def node(*children, at=None, **more):
    return Node("Node", *children, position=at, **more)


def page(*children, size=(1136, 640), **more):
    return Node("Node", *children, size=size, **more)


def scene_page(picture):
    """One of 1136 × 640, shown a quarter larger: it fills wide screens."""
    return page(sprite(picture, at=MIDDLE, scale=1.25))


def include(file, at=None, **more):
    """Another layout: by its name in Content/ or in the game's pack."""
    return Node("Layout", file=file, position=at, **more)


def sprite(frame, at=None, **more):
    return Node("Sprite", frame=frame, position=at, **more)


def stretched(frame, insets, size, at, **more):
    """With corners that keep their size."""
    return Node("NineSliceSprite", frame=frame, capInsets=insets, size=size, anchor=(0.5, 0.5), position=at, **more)


def veil(color, **more):
    """Over all that any screen shows of a layout."""
    return Node("ColorLayer", size=(2400, 1400), position=(-632, -380), color=color, **more)


def plate(size, at, **more):
    """The dark plate behind texts."""
    return stretched("plate.png", (28, 27, 28, 27), size, at, **more)


def label(
    words,
    size,
    at,
    color=WHITE,
    width=None,
    font=TEXT,
    outline=INK,
    stroke=2,
    align="center",
    anchor=(0.5, 0.5),
    **more,
):
    """In a line, or wrapped to a width. Words may be a key of the game's texts."""
    more |= {"dimensions": (width, 0), "align": align} if width else {}
    return Node(
        "Label",
        text=words,
        font=font,
        fontSize=size,
        fillColor=color,
        strokeSize=stroke,
        strokeColor=outline,
        anchor=anchor,
        position=at,
        **more,
    )


def title(words, at, size=54, color=GOLD, **more):
    return label(words, size, at, color, font=TITLE, **{"stroke": 3} | more)


def menu(*buttons, **more):
    return Node("Menu", *buttons, **more)


def button(picture, at, words=None, size=None, states=("pressed",), font_size=28, **more):
    """`picture` is without its ending: "frog" has "frog.png" and, for each other state, "frog_pressed.png" or
    "frog_disabled.png". Words stand in the middle of a picture of that size. It belongs into a menu."""
    pictures = {"normal": f"{picture}.png"}
    pictures |= {
        key: f"{picture}_{state}.png"
        for key, state in (("selected", "pressed"), ("disabled", "disabled"))
        if state in states
    }
    return Node(
        "SpriteMenuItem",
        words and label(words, font_size, (size[0] / 2, size[1] / 2 + 2)),
        **pictures,
        anchor=(0.5, 0.5),
        position=at,
        **more,
    )


# ---- Pages that bonus games share, for bases that look for other tags


def plate_button(words, at, **more):
    return button(
        "plate", at, words, size=(250, 56), states=(), font_size=26 if len(words) < 12 else 20, scale=1.15, **more
    )


def welcome(start=5100):
    """Its texts are the game's "pick_bonus_title" and "pick_bonus_rules"; the button is called "start"."""
    return page(
        plate((700, 380), MIDDLE),
        title("pick_bonus_title", (568, 440), size=58),
        label("pick_bonus_rules", 26, (568, 335), width=600),
        menu(plate_button("START", (568, 205), tag=start, name="start"), tag=1),
    )


def tell_friends(at, size=None, z=None):
    """The box to tick, and its words; `size` is that of its menu."""
    box = Node(
        "SpriteMenuItem",
        tag=29103,
        normal="common_popup/checkbox_dis.png",
        selected="common_popup/checkbox_on.png",
        anchor=(0.5, 0.5),
        position=at,
    )
    words = label("Tell my friends", 20, (at[0] + 30, at[1] - 2), anchor=(0, 0.5), z=z)
    return words, menu(box, size=size, tag=29102, z=z)


def summary(win=5201, calculation=5202, description=5203, back=5200):
    """For a strike base it is summary(700, 701, 702, 704)."""
    return page(
        sprite("rays.png", (568, 340), scale=2, opacity=120),
        plate((660, 390), MIDDLE),
        title("BONUS WIN", (568, 455)),
        label(None, 76, (568, 368), CREAM, stroke=4, tag=win),
        label(None, 24, (568, 318), tag=calculation),
        label(None, 20, (568, 292), "#dcc8ff", tag=description),
        *tell_friends((486, 254)),
        menu(plate_button("BACK TO THE REELS", (568, 184), tag=back), tag=1),
    )


WELCOME, SUMMARY = welcome(), summary()
SUMMARY_TAGS = {
    "congratsWinLabelTagPath": "5201",
    "congratsWinCalcValueLabelTagPath": "5202",
    "congratsWinCalcDescrLabelTagPath": "5203",
    "exitButtonTagPath": "1,5200",
}  # the section "CongratulationPage" of a game that shows it


def board(about, *parts, comes="show", goes="hide"):
    """A layout of its own for such a page, below the tag 1: it comes with "show" and leaves with "hide". The tag path
    of a part in the page begins with "1,1,1"."""
    moves = {
        comes: {"scale": [(0, 0.3), (0.4, 1, "backOut 2")], "position": [(0, (568, 320))]},
        goes: {"scale": [(0, 1), (0.25, 0, "sineIn")], "position": [(0, (568, 320))]},
    }
    return layout(
        about,
        node(node(*parts, at=(-568, -320), tag=1), at=MIDDLE, tag=1, during=moves),
        timelines=[timeline(comes, 0.4), timeline(goes, 0.25)],
    )


BOARD_BUTTON, BOARD_WIN = "1,1,1,1,1", "1,1,1,2"  # the tag paths in the next two


def board_page(file):
    return page(include(file, tag=1))


def welcome_board(heading, rules, size=56, **moves):
    return board(
        "The bonus game's welcome.",
        plate((700, 380), MIDDLE),
        title(heading, (568, 446), size=size),
        label(rules, 25, (568, 334), width=600),
        menu(plate_button("START", (568, 196), tag=1), tag=1),
        **moves,
    )


def summary_board(**moves):
    return board(
        "The bonus game's end.",
        sprite("rays.png", (568, 340), scale=2, opacity=120),
        plate((660, 360), MIDDLE),
        title("BONUS WIN", (568, 440)),
        label("0", 76, (568, 340), CREAM, stroke=4, tag=2),
        menu(plate_button("BACK TO THE REELS", (568, 204), tag=1), tag=1),
        **moves,
    )


# ---- Frequent movements, for `during`


def appear(seconds=0.4, scale=1):
    return {"scale": [(0, 0), (seconds, scale, "backOut 2")]}


def pulse(seconds=1, by=1.1):
    return {"scale": [(0, 1), (seconds / 2, by, "sineInOut"), (seconds, 1, "sineInOut")]}


def fade(start, end, seconds=0.4):
    """From one opacity to another; 255 is seen fully."""
    return {"opacity": [(0, start), (seconds, end)]}
