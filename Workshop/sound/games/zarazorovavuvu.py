"""Swing Town: a clarinet from before the war, and a beat from after it."""
from sound.description import Sound

SOUND = Sound(
    "D harmonic",
    124,
    "electro swing",
    "8(79)8.5.3.|6.3-....|6(57)6.4.1.|5.2-....",
    second="8--(76)4-..|5--(43)1-..|2--3#4-..|5-.7-...",
    harmony=("i|VI|iv|V7", "i|VI|iv V7|i", "iv|i|II7|V7"),
    lead="clarinet",
    answer="muted trumpet",
    chords=("piano", "banjo"),
    material="felt",
    bells="vibraphone",
    fanfare="brass",
    bonus_game={"groove": "tango"},
    names={
        "icon_4": "trombone 1-5,-1--",
        "icon_5": "clarinet 5(67)8--",
        "icon_6": "muted trumpet 8-(#45)3--",
        "icon_7": "baritone saxophone 1-1-3--",
        "icon_8": "whistle > steps",
        "wild": "shot",
        "win_cash": "cash register",
        "win_multiplier": "cash register > clarinet 5(67)8-",
    },
)
