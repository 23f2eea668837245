"""All American: a march for the bandstand, with lemonade and bunting."""
from sound.description import Sound

SOUND = Sound(
    "Eb major",
    116,
    "march",
    "3--45.8.|7-6.5...|2--34.7.|9-8.7...",
    second="8---7-6-|5---3-..|6---5-4-|2-----..",
    harmony=("I|iii|V7|V", "I|iii|V7|I", "IV|I|ii|V"),
    lead="trumpet",
    answer="horn",
    chords=("trombone", "clarinet"),
    bass="tuba",
    material="brass",
    bells="glockenspiel",
    fanfare="brass",
    free_rounds={"lead": "piccolo"},
    bonus_game={"groove": "toy march", "harmony": ("vi7|iii|V7|V", "vi7|iii|V7|I", "vi|iii|ii|V")},
    moments={"suspense": "drum roll"},
    names={
        "IconUncleSamWin": "trumpet 1.358--",
        "IconEagleWin": "eagle",
        "IconCapitolWin": "tubular bells 1-5--",
        "IconLibertyBellWin": "church bell",
        "Expanding_Wild": "firework",
        "Frozen_Wild": "concert snare 1(11)(11)1 + horn 1---5--",
        "reel_to_be_wild2": "glockenspiel 5(67)8-",
    },
)
