"""Santa's Sevens: the band has played till midnight, and put on red hats."""
from sound.description import Sound

SOUND = Sound(
    "Bb major",
    148,
    "big band",
    "1.2.6--5|..3.5...|2.3.7--6|..4.2...",
    second="8..7.6..|5-.3....|9..8.7..|5-.7.9..",
    harmony=("I6|vi7|ii7 V7|V7", "I6|vi7|ii7 V7|I6", "IV6|iii7|II7|V7"),
    lead="clarinet",
    answer="brass",
    chords=("piano", "jazz guitar"),
    material="brass",
    bells="glockenspiel",
    fanfare="brass",
    drums={"sleigh bells": "x.x.x.x."},
    names={
        "MerryChristmas": "church bell + sleigh",
        "iconWin_1": "glockenspiel 5.3.1",
        "iconWin_2": "bell",
        "iconWin_3": "glockenspiel 1358",
        "iconWin_4": "clarinet 5(#45)3-1-",
        "iconWin_5": "sleigh",
        "PlayButton": "sleigh",
    },
)
