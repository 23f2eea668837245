"""Dragon Nest: a pavane for viols, danced around an egg."""
from sound.description import Sound

SOUND = Sound(
    "C dorian",
    84,
    "pavane",
    "5---3-4-|5---7-..|8---5-6-|4-----..",
    second="7-6-4-6-|5---3-..|8-7-5-3-|2---5-..",
    harmony=("i|v|i|VII", "i|III|i v|i", "VII|III|i|v"),
    lead="viola",
    answer="recorder",
    chords=("lute", "harp"),
    pad="cello",
    material="stone",
    bells="harp",
    fanfare="horn",
    hall=1.6,
    free_rounds={"groove": "gavotte", "tempo": 104},
    bonus_game={"groove": "serenade"},
    names={
        "Icon7": "dragon + horn 1-5--",
        "Icon6": "dragon",
        "Icon5": "wings + recorder 5-3--",
        "Icon4": "flame",
        "Icon3": "horn 5.5.8--",
        "Icon2": "glasses",
        "Icon1": "crystal 8--",
    },
)
