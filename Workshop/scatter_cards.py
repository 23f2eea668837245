"""The cards over the scatters from which the player picks his free spins, for the class ScatterStages."""
from draw import at, rounded
from layouts import CREAM, GOLD, appear, button, include, label, layout, menu, node, plate, sprite, timeline
from sheets import alone, gradients

TAG, REELS = 480, range(5)
PATHS = {
    "ScatterStagesNode": str(TAG),
    "ScatterAnimationsContainer": "1",
    "PickRoundsMenu": "2",
    "PickMultiplierMenu": "3",
    "PickRoundsHintNode": "4",
    "PickMultiplierHintNode": "5",
    "ScatterPickRewardLabelTagPath": "1,1",
}
OPENED = {"opacity": [(0, 0), (0.3, 255), (1.6, 255)]}


class ScatterCards:
    """For a game's description: `files` and `pictures` go into the pack, `picking` lies in front of the machine, and
    `settings` are "ScatterStages", and `feature` is the server's "FreeRounds". The multipliers come with the timeline
    at the key `flips`, after a restart with that at `returns`."""

    feature = {"Picks": {"Rounds": [5, 8, 10, 12, 15], "Multipliers": [2, 3, 4, 5], "Status": 1, "LastStatus": 2}}

    def __init__(self, zone, colors, ink, motif, flips="StageFlipTimelineName", returns="PickMultRecoveryTimelineName"):
        def card(face):
            return (
                lambda: alone(gradients(card=colors) + rounded(12, 6, 106, 118, 16, "url(#card)", ink, 5))
                + rounded(20, 14, 90, 102, 11, "none", "#fff", 3)
                + (at(65, 65, 0.6, motif()) if face else "")
            )

        def rim(color):
            return lambda: rounded(8, 2, 114, 126, 18, "none", color, 6)

        self.pictures = {
            f"{zone}/card.png": (130, 130, card(True)),
            f"{zone}/card_open.png": (130, 130, card(False)),
            f"{zone}/rim.png": (130, 130, rim("#ffe14a")),
            f"{zone}/rim_pressed.png": (130, 130, rim("#ffffff")),
        }
        turned = {"opacity": [(0, 255), (0.3, 0), (1.6, 0)]}
        resting = {"opacity": [(0, 0), (0.3, 150), (1.6, 150)]}
        self.files = {
            "card.ccbi": layout(
                "A card over a scatter.",
                node(
                    sprite(f"{zone}/card.png", (0, 0), during={"Reveal": turned, "Rest": turned}),
                    sprite(f"{zone}/card_open.png", (0, 0), opacity=0, during={"Reveal": OPENED, "Rest": resting}),
                    label(
                        "",
                        52,
                        (0, 0),
                        CREAM,
                        stroke=4,
                        opacity=0,
                        tag=1,
                        during={
                            "Reveal": OPENED | {"scale": [(0, 0.4), (0.5, 1.25, "backOut 2"), (1.6, 1.1)]},
                            "Rest": resting,
                        },
                    ),
                    tag=1,
                    during={"Appear": appear(), "Flip": {"scale": [(0, 0, 1), (0.4, 1, 1, "backOut 2")]}},
                ),
                size=(0, 0),
                timelines=[
                    timeline("Appear", 0.4),
                    timeline("Flip", 0.4),
                    timeline("Reveal", 1.6),
                    timeline("Rest", 1.6),
                ],
            )
        }
        self.picking = node(
            node(*(include(f"{zone}_card.ccbi", (80 + 160 * reel, 200)) for reel in REELS), visible=False, tag=1),
            *(
                menu(*(button(f"{zone}/rim", at=(80 + 160 * reel, 200)) for reel in REELS), visible=False, tag=tag)
                for tag in (2, 3)
            ),
            *(
                node(plate((560, 40), (400, 413)), label(words, 22, (400, 413), GOLD), visible=False, tag=tag)
                for words, tag in (("Pick a card for your free spins!", 4), ("Now pick their multiplier!", 5))
            ),
            at=(168, 130),
            tag=TAG,
        )
        self.settings = {
            "TagPaths": PATHS,
            "TimelineNames": {
                "PickRoundsStartTimelineName": "Appear",
                flips: "Flip",
                returns: "Appear",
                "SelectedRewardTimelineName": "Reveal",
                "UnselectedRewardTimelineName": "Rest",
            },
            "Formats": {"ScatterRoundsRewardFormat": "%d", "ScatterMultiplierRewardFormat": "x%d"},
        }
