"""Rocket Party."""
from motifs import space
from slot_kit import Game

GAME = Game(
    "DaduroVaVudi",
    "Rocket Party",
    ("#ffb0f0", "#8a3ae0", "#26105c"),
    [space.rocket, space.astronaut, space.ufo, space.planet, space.comet],
    wild=space.rocket,
    scatter=space.planet,
    scene=space.launch_site,
    rules=(
        (
            "WildCard",
            (
                "Stands for every symbol but the planet. Two on the middle reels bring respins: their reels stand"
                " still, and each further one adds a respin."
            ),
        ),
        ("Scatter", "Three planets anywhere bring eight free spins, and all wins are doubled."),
    ),
)
