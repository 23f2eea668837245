"""The popup in which the player picks a character for his free spins, for the class ScatterChoice."""
from draw import at, rounded
from layouts import CREAM, GOLD, button, label, layout, menu, node, plate, timeline, title
from sheets import alone, gradients

CARD = 180, 230


class CharacterChoice:
    """For a game's description. `characters` are (name, number, motif, rounds, multiplier), or (name, number, motif,
    words) where the spin brings the rounds; the number is that of the symbol. `files`, `pictures` and `texts` go into
    the pack, `popup` is the section "ScatterWelcome" and `machine` belongs to "SlotMachine". The server's free spins
    have `choices`, its pay table `prices`."""

    def __init__(self, zone, prefix, words, colors, characters, more=None):
        apart = min(210, 760 / len(characters))
        scale = min(1, apart / (CARD[0] + 14))
        places = {
            number: (480 + apart * (place - (len(characters) - 1) / 2), 325)
            for place, (_, number, *_) in enumerate(characters)
        }

        def card(motif, rim):
            width, height = CARD
            return lambda: (
                alone(gradients(card=colors) + rounded(5, 5, width - 10, height - 10, 20, "url(#card)", rim, 9))
                + rounded(11, 11, width - 22, height - 22, 14, "none", "#fff6c8", 2.5)
                + f'<ellipse cx="{width / 2}" cy="{height / 2}" rx="84" ry="84" fill="url(#glow)"/>'
                + at(width / 2, height / 2, 1.12, motif())
            )

        self.pictures = {
            f"{zone}/card{number}{state}.png": (*CARD, card(motif, rim))
            for _, number, motif, *_ in characters
            for state, rim in (("", "#d98a1a"), ("_pressed", "#ffffff"))
        }
        words_of = {number: more[0] for _, number, _, *more in characters if len(more) == 1}
        has_rounds = [one for one in characters if len(one) == 5]
        about = [
            node(
                plate((apart - 16, 62), (0, 0)),
                *(
                    [label(words_of[number], 21, (0, 1), CREAM)]
                    if number in words_of
                    else [label("", 20, (0, 12), CREAM, tag=1), label("", 20, (0, -12), GOLD, tag=2)]
                ),
                at=(x, y - 115 * scale - 38),
                tag=number,
            )
            for number, (x, y) in places.items()
        ]
        cards = layout(
            "The characters before free spins.",
            node(
                plate((800, 440), (480, 320)),
                title(words, (480, 492), size=40),
                *(
                    menu(button(f"{zone}/card{number}", at=places[number], tag=number, scale=scale, name=name))
                    for name, number, *_ in characters
                ),
                node(*about, name="labels"),
                size=(960, 640),
                tag=1,
                during={"Default Timeline": {"scale": [(0, 0.8), (0.4, 1, "backOut 2")]}},
            ),
            size=(960, 640),
            timelines=[timeline("Default Timeline", 0.4)],
        )
        self.files = {"cards.ccbi": cards}
        self.popup = {
            "InterfaceFileName": f"{zone}_cards.ccbi",
            "AtlasDescriptorTags": ["general", zone],
            "Characters": {name: cards.root.path(name) for name, *_ in characters},
            "CardLabelContainersRailTagPath": cards.root.path("labels"),
            "SpinsCountLabelTag": 1,
            "MultiplierLabelTag": 2,
            "SpinsCountFormatLocalizationKey": f"{zone}_choice_spins",
            "MultiplierFormatLocalizationKey": f"{zone}_choice_multiplier",
            "CloseButtonTagPath": "",
            "FreeRoundsCountLabelTagPath": "",
        } | (more or {})
        self.machine = {
            "ScatterOptionSpinsCountItemFormat": f"{prefix}Option%dSpins",
            "ScatterOptionMultiplierItemFormat": f"{prefix}Option%dMultiplier",
        }
        self.texts = {f"{zone}_choice_spins": "%d spins", f"{zone}_choice_multiplier": "wins x%d"}
        self.choices = {
            f"{prefix}Icon{number}": {"Rounds": rounds, "Multiplier": multiplier}
            for _, number, _, rounds, multiplier in has_rounds
        }
        self.prices = [
            {"Item": f"{prefix}Option{number}{kind}", "Name": f"Option{number}{kind}", "Count": 0, "Value": value}
            for _, number, _, rounds, multiplier in has_rounds
            for kind, value in (("Spins", rounds), ("Multiplier", multiplier))
        ]
