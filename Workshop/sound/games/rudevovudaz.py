"""Hero Patrol: the theme of somebody who lands on one knee."""
from sound.description import Sound

SOUND = Sound(
    "D lydian",
    132,
    "hero",
    "8-5.(67)3'..|9-6.(78)4'..|8-6.(54)3..|2-5.....",
    second="8---7-6-|7---6-5-|6---5-4-|5-7-9-..",
    harmony=("I|II|vi|V", "I|II|vi V|I", "vi|iii|II|V"),
    lead="trumpet",
    answer="horn",
    chords=("tremolo strings", "brass"),
    bass="tuba",
    pad="choir",
    material="iron",
    bells="glockenspiel",
    fanfare="brass",
    bonus_game={"lead": "vibraphone", "groove": "spy", "harmony": ("vi7|II|vi|V", "vi7|II|vi V|I", "vi|iii|II|V")},
    names={
        "Icon9": "robot",
        "Icon8": "laser",
        "Icon7": "engine",
        "Icon6": "sparkle",
        "Icon5": "whoosh + horn 1-5--",
        "praise_0": "trumpet 5-8--",
        "praise_1": "trumpet 5(67)8--",
        "praise_2": "horn 1-5-8--",
        "praise_3": "brass 1358--",
        "praise_4": "brass 5-8-3'-- + timpani drum 1---1",
    },
)
