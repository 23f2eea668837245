"""Derby Day: hats fly, hooves drum, and the trumpet is a length ahead."""
from sound.description import Sound

SOUND = Sound(
    "D major",
    152,
    "gallop",
    "1.(35)8-5..|2.(46)9-6..|3.(58)3'-8..|9-7-....",
    second="8--76.4.|5--43...|6--54.2.|5---....",
    harmony=("I|ii|I|V", "I|ii|V7|I", "IV|I|ii|V7"),
    lead="trumpet",
    answer="violin",
    chords=("pizzicato", "horn"),
    bass="tuba",
    material="wood",
    bells="glockenspiel",
    fanfare="trumpet",
    names={},
)
