"""Signs that fold open beside the reels: the game's name, and in its place how many free spins are left."""
from game_files import Machine
from layouts import CREAM, GOLD, TITLE, Layout, Node, include, label, layout, node, page, plate, timeline


def sign(about, *parts, comes, goes, starts_hidden=True, changes=None, width=400):
    """A plate that folds open and shut by these timelines. `changes` are others, of 0.6 seconds."""
    moves = {comes: {"scale": [(0, 1, 0), (0.3, 1, 1, "backOut 2")]}, goes: {"scale": [(0, 1, 1), (0.2, 1, 0)]}} | (
        changes or {}
    )
    return layout(
        f"{about}.",
        node(plate((width, 36), (0, 0)), *parts, at=(0, 0), scale=(1, 0 if starts_hidden else 1), tag=1, during=moves),
        size=(0, 0),
        timelines=[timeline(comes, 0.3), timeline(goes, 0.2)] + [timeline(name, 0.6) for name in changes or {}],
    )


def caption(name):
    return sign(
        "The game's name",
        label(name, 28, (0, 2), GOLD, font=TITLE, stroke=3),
        comes="Logo Left Appear",
        goes="Logo Left Disappear",
    )


def respins_left(changes=None):
    return sign(
        "How many respins are left",
        label(None, 22, (0, 0), CREAM, tag=1),
        comes="Respin Left Appear",
        goes="Respin Left Disappear",
        changes=changes,
    )


ROUNDS = sign(
    "How many free spins are left",
    label(None, 21, (-40, 0), CREAM, tag=1),
    label(None, 22, (150, 0), "#ff7878", tag=2),
    comes="Respin Left Appear",
    goes="Respin Left Disappear",
    changes={"Respins Left Message": {"scale": [(0, 1, 1), (0.3, 1, 0, "sineIn"), (0.6, 1, 1, "sineOut")]}},
)


MORE_ROUNDS = Layout(
    "More free spins.",
    Node(
        "ColoredNode",
        plate((560, 120), (568, 330)),
        label("", 40, (568, 332), GOLD, tag=1, stroke=4),
        size=(1136, 640),
        cascadeOpacity=True,
        visible=False,
        during={"Message": {"visible": [(0, True)], "opacity": [(0, 0), (0.3, 255)]}},
    ),
    [timeline("Message", 2.5)],
)


class SignMachine(Machine):
    """`signs` is their place and scale for each device; the pack has them as "caption.ccbi" and "rounds.ccbi". The
    settings of the display are INFO. `info` lies beside it."""

    INFO = {"GameCaptionNode": "31", "FreeSpinsTitleNode": "40", "InfoLabel": "40,1,1", "MultiplierLabel": "40,1,2"}

    def __init__(self, signs, front, info=lambda device: [], **more):
        super().__init__(front=lambda device: [*front(device), self.sign(device, "caption", 31)], **more)
        self.signs, self.beside = signs, info

    def sign(self, device, name, tag):
        place, scale = self.signs[device]
        return include(f"{self.zone}_{name}.ccbi", place, scale=scale, tag=tag)

    def layout(self, zone, game, device, size):
        self.zone = zone
        self.display = page(self.sign(device, "rounds", 40), *self.beside(device), size=size)
        return super().layout(zone, game, device, size)


def rounds_at(place, size):
    """The display of free spins where the name has been."""
    x, y = place
    return page(
        plate((430, 46), (x, y)),
        label(None, 24, (x - 30, y), CREAM, tag=1),
        label(None, 24, (x + 168, y), "#ff9a7a", tag=2),
        size=size,
    )


class NamedMachine(Machine):
    """The game's name hangs above the reels, at the tag NAME. The display of free spins takes its place: the class
    hides the name with getNodesHiddenByInfoLayer(). More of them are told by a message at the tag AGAIN, whose layout
    "again.ccbi" is AGAIN_LAYOUT; its label is "1,1", its timeline the "Rescatter Timeline". The name takes turns with
    `hints`; the settings of "LogoHintContainer" are HINTS."""

    NAME, AGAIN = 92, 93
    HINTS = {
        "LogoHintsPanelTagPath": str(NAME),
        "LiesOnForeground": True,
        "LogoContainerTag": 1,
        "UseCascadeOpacity": True,
        "CrossfadeDuration": 0.4,
        "RoundsBeforeFirstHint": 4,
        "RoundsHintStays": 1,
        "RoundsBetweenHints": 4,
        "RoundsBetweenCycles": 4,
    }
    AGAIN_LAYOUT = layout(
        "More free spins.",
        node(
            plate((540, 90), (0, 0)),
            label("", 44, (0, 2), GOLD, font=TITLE, stroke=3, tag=1),
            tag=1,
            scale=0,
            during={"Rescatter Timeline": {"scale": [(0, 0), (0.4, 1, "backOut 2"), (1.9, 1), (2.2, 0)]}},
        ),
        size=(0, 0),
        timelines=[timeline("Rescatter Timeline", 2.2)],
    )

    def __init__(self, name, front=lambda device: [], hints=(), **more):
        super().__init__(front=lambda device: [*self.hang_name(device), *front(device)], **more)
        self.name, self.hints = name, hints

    def place(self, device):
        left, bottom, width, height = self.boxes[device]
        return left + width / 2, bottom + height + 15

    def hang_name(self, device):
        x, y = self.place(device)
        name = plate((430, 46), (0, 0)), label(self.name, 31, (0, 1), GOLD, font=TITLE, stroke=3)
        turns = (
            [
                node(*name, tag=1),
                *(
                    node(plate((430, 46), (0, 0)), label(words, 19, (0, 1), CREAM), visible=False)
                    for words in self.hints
                ),
            ]
            if self.hints
            else name
        )
        return [
            node(*turns, at=(x, y), tag=self.NAME),
            include(f"{self.zone}_again.ccbi", (x, y - 240), tag=self.AGAIN),
        ]

    def layout(self, zone, game, device, size):
        self.zone = zone
        self.display = rounds_at(self.place(device), size)
        return super().layout(zone, game, device, size)
