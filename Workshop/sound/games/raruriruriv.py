"""Disco Night: the strings fall, the floor lights up."""
from sound.description import Sound

SOUND = Sound(
    "F minor",
    120,
    "disco",
    "8---7-8.|3'---....|6---5-6.|9---7...",
    second="3'--.2'8..|2'--.87..|8--.5...|7-5-....",
    harmony=("i|III|iv|VII", "i|III|iv v|i", "VI|VII|i|v"),
    lead="strings",
    answer="synth brass",
    chords=("electric piano", "muted guitar"),
    bass="slap bass",
    material="crystal",
    bells="vibraphone",
    fanfare="brass",
    bonus_game={"groove": "funk", "harmony": ("VI|III|iv|v", "VI|III|iv v|i", "i|v|i|v")},
    names={
        "Reynold": "slap bass 1.8.(57)8-",
        "Pam": "electric piano 3(57)8--",
        "Farrah": "strings 5-8-9-8--",
        "Deravudu": "brass 1.1.358--",
        "WildCard": "steps > synth brass 5-8--",
        "FeelDaFunk": "slap bass 1.(13)5.8-",
        "FarOut": "synth strings 8---7-5--",
        "LetsBoogie": "turntable + voices 5-8--",
        "Cash": "cash register",
    },
)
