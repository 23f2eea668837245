"""Bubble Buddies: each bubble rises, and is gone before the bar is."""
from sound.description import Sound

SOUND = Sound(
    "A major",
    116,
    "bubbles",
    "1.3..5.6|8.......|2.4..6.7|9.......",
    second="3'..2'.8..|6.3.....|2'..8.7..|5.2.....",
    harmony=("I|vi|ii|V", "I|vi|ii V7|I", "vi|vi|V|V7"),
    lead="bottles",
    answer="vibraphone",
    chords=("marimba", "electric piano"),
    bass="fretless bass",
    material="bubbles",
    bells="kalimba",
    fanfare="flute",
    bonus_game={"groove": "stars", "tempo": 96},
    names={
        "blow_lime": "cork > bubbles 1",
        "blow_peach": "cork > bubbles 2",
        "blow_aqua": "cork > bubbles 3",
        "blow_sunny": "cork > bubbles 4",
        "blow_coral": "cork > bubbles 5",
        "blow_grape": "cork > bubbles 6",
        "blow_indigo": "cork > bubbles 7",
        "blow_ruby": "cork > bubbles 8",
        "blow_wild": "splash",
        "SoundWaterLevelRising": "bubbles",
        "SoundClearGameField": "splash",
        "SoundColorfulVortex": "whoosh > bubbles",
        "SoundLevelBackToZero": "water",
    },
)
