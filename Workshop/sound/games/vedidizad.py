"""Golden Goal: samba on the terraces, long before the whistle."""
from sound.description import Sound

SOUND = Sound(
    "A major",
    112,
    "samba",
    "3'.8.6..5|..3.....|9.8.6..4|..5.....",
    second="6..8..9.|8..5....|#4..6..8.|7..5....",
    harmony=("I6|vi7|ii7|V7", "I6|vi7|ii7 V7|I6", "IV6|I|II7|V7"),
    lead="flute",
    answer="alto saxophone",
    chords=("guitar", "piano"),
    bass="bass guitar",
    material="skin",
    bells="agogo",
    fanfare="brass",
    bonus_game={"groove": "bossa nova"},
    names={
        "Icon9": "ball + crowd",
        "Icon8": "trombone 1-5-- + ball",
        "Icon7": "whistle",
        "Icon6": "crowd",
        "Icon5": "samba whistle 1.(11)1-",
        "Scatter": "brass 1358--",
        "WildCard": "ball",
    },
)
