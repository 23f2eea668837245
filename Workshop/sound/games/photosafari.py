"""Photo Safari: thumbs on a kalimba, twos against threes, and nobody scares the flamingos."""
from sound.description import Sound

SOUND = Sound(
    "B pentatonic",
    112,
    "savanna",
    "8.6.5.|6--5..|3.5.6.|5--2..",
    second="3'--8.9|6-----|9--5.6|5-----",
    harmony=("I|vi7|I|V5", "I|vi7|vi V5|I", "vi|ii|V5|V5"),
    lead="kalimba",
    answer="ocarina",
    chords=("guitar", "marimba"),
    bass="fretless bass",
    pad="choir",
    material="shell",
    bells="kalimba",
    fanfare="marimba",
    levels={"lead": -2},
    names={
        "WildCard": "kalimba (13)(58)1'-- + lion",
        "Icon9": "lion",
        "Icon8": "elephant",
        "Icon7": "bassoon 1--8--",
        "Icon6": "hooves",
        "Icon5": "wings",
        "Bonus": "camera",
    },
)
