"""Disco Night: the strings fall, the floor lights up."""
from sound.description import Sound

SOUND = Sound(
    "F minor",
    120,
    "disco",
    "8---7.8.|3'---....|6---5.6.|9---7...",
    second="3'--.2'8..|2'--.87..|8--.5...|7-5-....",
    harmony=("i|III|iv|VII", "i|III|iv v|i", "VI|VII|i|v"),
    lead="strings",
    answer="synth brass",
    chords=("electric piano", "muted guitar"),
    bass="slap bass",
    material="crystal",
    bells="vibraphone",
    fanfare="brass",
    bonus_game={"groove": "funk"},
    names={},
)
