"""City of Style: house for a catwalk between two skyscrapers."""
from sound.description import Sound

SOUND = Sound(
    "A dorian",
    124,
    "house",
    "5..7..8.|..7.5...|4..6..8.|..6.5...",
    second="9---.7-.|8---.6-.|8---.5-.|7-----..",
    harmony=("i7|III|IV|v", "i7|III|IV v|i", "VII|IV|i|v"),
    lead="piano",
    answer="synth strings",
    chords=("electric piano", "pad"),
    bass="synth bass",
    material="neon",
    bells="crystal",
    fanfare="synth brass",
    bonus_game={"groove": "lounge"},
    names={
        "Icon10": "camera + crystal 5813'",
        "Icon9": "bass guitar 1.1.5,--",
        "Icon8": "stamp > piano 5-3--",
        "Icon7": "cork > piano 1-5--",
        "Icon6": "robot",
        "winWildCard": "synth brass 1.358--",
        "FirstItem": "soft crystal 5",
        "SameItem": "cash register",
    },
)
