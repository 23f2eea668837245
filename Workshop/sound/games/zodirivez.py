"""Candy Pop: a song with a sticky chorus."""
from sound.description import Sound

SOUND = Sound(
    "B major",
    128,
    "pop",
    "8.78.5..|3.23.5..|6.56.3..|4-5-....",
    second="3'--2'8...|7--65...|2'--87...|5-......",
    harmony=("I|iii|vi|IV", "I|iii|IV V|I", "vi|iii|V|V7"),
    lead="celesta",
    answer="square",
    chords=("electric piano", "clavinet"),
    bass="synth bass",
    pad="synth strings",
    material="bone",
    bells="celesta",
    fanfare="synth brass",
    bonus_game={"groove": "ticking"},
    names={
        "CuteSound1": "bone 5.8",
        "CuteSound2": "bone 1.58",
        "CuteSound3": "celesta 3(56)8",
        "Wild": "laser",
        "BonusShot": "cork",
        "BonusSmallBall": "bone 8",
        "BonusBigBall": "spring",
        "BonusCandy": "bite",
        "BonusLose": "fall",
    },
)
