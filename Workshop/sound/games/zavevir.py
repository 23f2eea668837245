"""Buffalo Run: a harmonica by the fire, and far away the ground begins to tremble."""
from sound.description import Sound

SOUND = Sound(
    "D dorian",
    112,
    "prairie",
    "1-345-3-|4-.27,---|4-568-6-|5-----..",
    second="7-5-3---|4-2-7,---|4-6-8-6-|5-7-9-..",
    harmony=("i|VII|IV|v", "i|IV|VII|i", "III|VII|IV|v"),
    lead="harmonica",
    answer="fiddle",
    chords=("banjo", "steel guitar"),
    pad="slow strings",
    material="skin",
    bells="dulcimer",
    fanfare="horn",
    names={
        "ScatterBigBuffEnter": "stampede + horn 1--5--",
        "ScatterWinSnd": "horn 5-8-- + taiko drum 1.11",
        "Icon9": "stampede",
        "Icon8": "lion",
        "Icon7": "flame",
        "Icon6": "harmonica 5-8-7-5",
        "Icon5": "hooves",
    },
)
