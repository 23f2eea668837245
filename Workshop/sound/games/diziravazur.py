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
    bonus_game={"groove": "polka", "harmony": ("vi7|ii|ii|V", "vi7|ii|V7|I", "ii7|iii|II7|V7")},
    names={
        "Win_accordion": "accordion 1(35)8.5.",
        "Win_barrel": "wood 1.1. > pouring",
        "Win_flag": "trumpet 5.5.8--",
        "Win_chicken": "chicken",
        "Win_heart": "kiss",
        "Win_pretzel": "bite",
        "Win_hat": "clarinet 5(67)8--",
        "Win_mug": "glasses",
        "Win_sausage": "sizzle",
        "StickyWildPicked": "cork",
        "Expanding_Wild": "pouring > glasses",
        "Frozen_Wild": "tuba 1-5,-1--",
    },
)
