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
        "blow_lime": "bubbles (15)",
        "blow_peach": "bubbles (26)",
        "blow_aqua": "bubbles (38)",
        "blow_sunny": "bubbles (49)",
        "blow_coral": "bubbles (51')",
        "blow_grape": "bubbles (62')",
        "blow_indigo": "bubbles (73')",
        "blow_ruby": "bubbles (15)(83')",
        "blow_wild": "splash",
        "SoundWaterLevelRising": "bubbles",
        "SoundClearGameField": "splash",
        "SoundColorfulVortex": "whoosh > bubbles",
        "SoundLevelBackToZero": "water",
    },
)
