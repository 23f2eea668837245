"""Hungry Garden: a tarantella. Who stops dancing is eaten."""
from sound.description import Sound

SOUND = Sound(
    "A harmonic",
    150,
    "tarantella",
    "5658-5|6-53--|4547-4|5-42--",
    second="8-98-6|5-6543|4-64-2|5--...",
    harmony=("i|VI|V7|V", "i|VI|iv V7|i", "VI|i|iv|V7"),
    lead="mandolin",
    answer="clarinet",
    chords=("guitar", "accordion"),
    material="clay",
    bells="xylophone",
    fanfare="accordion",
    names={
        "flowers_grow": "slide",
        "mower": "engine",
        "funnel": "whoosh + mandolin 8531",
        "reg_win1": "bite",
        "reg_win2": "bite + xylophone 15",
        "reg_win3": "slurp > xylophone 158",
        "wild": "tiger > bite",
        "flowerGrow": "slide > clarinet 1",
        "flowerGoodPick": "bee > coins",
        "flowerBadPick": "bite > bite",
    },
)
