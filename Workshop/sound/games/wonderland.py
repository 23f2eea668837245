"""Wonderland: a waltz that limps, and can't decide between minor and major."""
from sound.description import Sound

SOUND = Sound(
    "G harmonic",
    132,
    "crooked waltz",
    "5.6.5.|3--2-1|3.4.5.|5--...",
    second="5-3-5-|8--.5.|6-4-6-|5--...",
    harmony=("i|VI|i|V", "i|VI|V7|i", "III|VI|iv|V7"),
    lead="celesta",
    answer="bassoon",
    chords=("pizzicato", "clarinet"),
    bass="pizzicato",
    material="glass",
    fanfare="clarinet",
    names={
        "Alice": "celesta 5-3-8--",
        "Hatter": "bassoon 1.51-- + glasses",
        "Caterpillar": "clarinet 1(23)4(32)1--",
        "Rabbit": "clock + pizzicato 1.3.5",
        "Twins": "wood 1.1.5.5",
        "shot": "ball",
        "hedgehogIsRollingTowardQueen": "wheel",
    },
)
