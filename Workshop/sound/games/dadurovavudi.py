"""Rocket Party: surfers on the rings of Saturn."""
from sound.description import Sound

SOUND = Sound(
    "B harmonic",
    144,
    "surf",
    "5--(45)8.7.|6--(56)8...|5--(45)3.1.|2-5-....",
    second="8.6.4.6.|5.3.1...|8.6.3'.8.|7--.5...",
    harmony=("i|VI|i|V", "i|VI|i V|i", "iv|i|VI|V7"),
    lead="electric guitar",
    answer="organ",
    chords=("muted guitar", "steel guitar"),
    bass="picked bass",
    material="neon",
    bells="crystal",
    fanfare="brass",
    hall=2,
    bonus_game={"groove": "synthwave"},
    names={
        "Icon9": "rocket",
        "Icon8": "organ 1-5-8-",
        "Icon7": "theremin 5-8-5-8-",
        "Icon6": "crystal 15813'",
        "Icon5": "fall + sparkle",
    },
)
