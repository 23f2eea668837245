"""Polar Lights."""
from motifs import north
from slot_kit import Game

GAME = Game(
    "RudizeVorivu",
    "Polar Lights",
    ("#a8f0ff", "#2a8cd0", "#0c2a6b"),
    [north.polar_bear, north.penguin, north.fish, north.igloo, north.snowflake],
    wild=north.polar_bear,
    scatter=north.snowflake,
    scene=north.polar_night,
    rules=(
        (
            "WildCard",
            (
                "Stands for every symbol but the snowflake. Two on the middle reels bring respins: their reels stand"
                " still, and each further one adds a respin."
            ),
        ),
        ("Scatter", "Three snowflakes anywhere bring eight free spins, and all wins are doubled."),
    ),
)
