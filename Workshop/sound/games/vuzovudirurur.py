"""Fluffies: they giggle, forget why, and giggle again."""
from sound.description import Sound

SOUND = Sound(
    "F# major",
    112,
    "skipping",
    "3.(43).1.5.|6.4.....|4.(54).2.6.|7.5.....",
    second="8--.(65).3.|4--.....|7--.(54).2.|5--.....",
    harmony=("I|IV|ii|V", "I|IV|ii V7|I", "vi|IV|V7|V7"),
    lead="ocarina",
    answer="xylophone",
    chords=("pizzicato", "marimba"),
    material="felt",
    bells="marimba",
    fanfare="clarinet",
    levels={"answer": -3},
    bonus_game={"groove": "caper", "levels": {"lead": -3}},
    names={
        "CuteSound1": "ocarina 5.8",
        "CuteSound2": "ocarina (35)(35)8",
        "CuteSound3": "xylophone 1.(35)8",
        "CuteSound4": "purr",
        "BonusShooting": "clay 1 + whoosh",
        "BonusStepLose": "fall > felt 1",
        "BonusStepWin": "spring > coins",
        "Wild": "lightning",
    },
)
