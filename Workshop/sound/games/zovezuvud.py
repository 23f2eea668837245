"""Capital Kisses: the band on the lawn marches, and its piccolo is in love."""
from sound.description import Sound

SOUND = Sound(
    "G major",
    112,
    "parade",
    "8-53-(45)|6--8..|9-64-(56)|7--5..",
    second="8--7-6|5--3--|6--5-4|2--...",
    harmony=("I|vi|ii|V", "I|vi|ii V7|I", "IV|I|ii|V7"),
    lead="piccolo",
    answer="horn",
    chords=("clarinet", "pizzicato"),
    bass="tuba",
    material="felt",
    bells="glockenspiel",
    fanfare="trumpet",
    names={},
)
