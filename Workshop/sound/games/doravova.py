"""Crystal Sledge: a ride at night, with the Snow Queen close behind."""
from sound.description import Sound

SOUND = Sound(
    "F# minor",
    144,
    "sleigh ride",
    "5-568-98|7---5...|4-457-87|5---....",
    second="3'--.8.6.|7--.5...|2'--.7.8.|7--.5...",
    harmony=("i|III|VII|v", "i|III|iv v|i", "VI|III|VII|v"),
    lead="flute",
    answer="violin",
    chords=("pizzicato", "celesta"),
    bass="cello",
    pad="strings",
    material="ice",
    bells="celesta",
    fanfare="horn",
    names={
        "Snow Queen": "ice + celesta 85(#78)5--",
        "Wolf": "wolf",
        "Polar Bear": "bear",
        "Husky": "dog",
        "Fish": "splash",
        "WildCard": "shatter",
    },
)
