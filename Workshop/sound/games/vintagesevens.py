"""Vintage Sevens: the jukebox plays it once more, for two milkshakes and two straws."""
from sound.description import Sound

SOUND = Sound(
    "C major",
    84,
    "jukebox",
    "5--678|3'--8..|4--568|7--...",
    second="8--6-8|5--3..|#4--6-8|7--5..",
    harmony=("I|vi|IV|V", "I|vi|IV V7|I", "IV|I|II7|V7"),
    lead="alto saxophone",
    answer="electric guitar",
    chords="piano",
    pad="voices",
    material="steel",
    bells="celesta",
    fanfare="alto saxophone",
    names={
        "Icon6": "alto saxophone 5-8--",
        "Icon5": "electric guitar 3-5--",
        "Icon4": "bell",
        "Icon3": "piano 1.3.5",
        "Icon2": "piano 1.3",
        "Icon1": "piano 1",
        "Cherry": "kiss",
        "Animation_1": "voices 3-5--",
        "Animation_2": "celesta 5813'",
        "Animation_3": "slurp",
        "Animation_4": "alto saxophone 5-4-3--",
    },
)
