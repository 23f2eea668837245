"""Santa's Helper: a polka for short legs and many stairs."""
from sound.description import Sound

SOUND = Sound(
    "D major",
    138,
    "polka",
    "3(34)5.8.5.|7(76)5.2...|4(45)6.9.6.|7(78)9.5...",
    second="8-(87)6.8..|5-(54)3....|6-(65)4.6..|5-2-....",
    harmony=("I|V|ii|V", "I|V|ii V7|I", "vi|I|ii|V7"),
    lead="accordion",
    answer="piccolo",
    chords=("pizzicato", "piano"),
    bass="tuba",
    material="wood",
    bells="glockenspiel",
    fanfare="clarinet",
    drums={"sleigh bells": "..x...x."},
    names={
        "Icon11": "sleigh + tuba 5-1--",
        "Icon10": "piccolo 5(67)8.5",
        "Icon9": "hooves + sleigh",
        "Icon8": "glockenspiel 1358",
        "Icon7": "bite",
        "Icon6": "ice",
        "Icon5": "bell",
    },
)
