"""Vault Wheel: clockwork, in which one wheel turns a little slower than the others."""
from sound.description import Sound

SOUND = Sound(
    "G minor",
    120,
    "ticking",
    "1538.5..|1638.6..|1648.6..|2759.7..",
    second="8-----9-|7-----..|6-----8-|5---7...",
    harmony=("i|VI|iv|v", "i|VI|iv v|i", "VI|III|iv|v"),
    lead="marimba",
    answer="flute",
    chords=("pizzicato", "vibraphone"),
    material="iron",
    bells="glockenspiel",
    fanfare="brass",
    names={},
)
