"""Toolbox Hero: boogie, held together with tape."""
from sound.description import Sound

SOUND = Sound(
    "G mixolydian",
    140,
    "boogie",
    "1.3.(65)3..|6.4.....|3.5.(87)5..|9.5.....",
    second="8.(98)6.4..|5.(65)3.1..|6.(76)#4.2..|5-2-....",
    harmony=("I7|IV7|I7|V7", "I7|IV7|I7 V7|I7", "IV7|I7|II7|V7"),
    lead="honky-tonk",
    answer="trombone",
    chords=("electric guitar", "harmonica"),
    material="iron",
    bells="xylophone",
    fanfare="brass",
    bonus_game={"groove": "ragtime", "harmony": ("I7*|IV7*|I7*|V7*", "I7*|IV7*|V7*|I7", "IV7*|I7*|IV7*|V7*")},
    levels={"lead": -1.5, "answer": -1.5},
    names={
        "Icon9": "spring > honky-tonk 1.3.5",
        "Icon8": "machine",
        "Icon7": "sword",
        "Icon6": "scratching",
        "Icon5": "electricity",
        "tick": "soft iron 5",
        "GameStartPhrase": "iron 1.1. > drill > honky-tonk 5.8--",
    },
)
