"""Beer Festival: the tuba has the first round, the clarinet the second."""
from sound.description import Sound

SOUND = Sound(
    "Bb major",
    132,
    "oompah",
    "1(7,1)3.6-5.|4-2.....|2(12)4.7-6.|5-7.....",
    second="8--(76)4.6.|5-3.....|6--(56)#4.8.|7-5.....",
    harmony=("I|ii|V7|V", "I|ii|V7|I", "IV|I|II7|V7"),
    lead="clarinet",
    answer="trumpet",
    chords=("accordion", "horn"),
    bass="tuba",
    material="wood",
    bells="glockenspiel",
    fanfare="brass",
    names={},
)
