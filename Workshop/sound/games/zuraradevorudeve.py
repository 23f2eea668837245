"""Aloha Limbo: a hula before the sun goes down."""
from sound.description import Sound

SOUND = Sound(
    "F major",
    112,
    "hula",
    "3-5---6-|5-----..|8-6---5-|3-----..",
    second="4-6---8-|6-----..|5-3---2-|5-----..",
    harmony=("I|vi7|ii7|V7", "I|IV|V7|I6", "IV|iii7|ii7|V7"),
    lead="slide guitar",
    answer="vibraphone",
    chords=("ukulele", "marimba"),
    pad="choir",
    material="bamboo",
    bells="steel drums",
    fanfare="steel drums",
    names={
        "win_10": "ukulele 1358--",
        "win_9": "ukulele 5(89)8-5",
        "win_8": "slide guitar 5-8--",
        "win_7": "waves",
    },
)
