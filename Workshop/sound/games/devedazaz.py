"""Snow White's Kiss: a waltz that she hears in her sleep."""
from sound.description import Sound

SOUND = Sound(
    "Eb major",
    120,
    "waltz",
    "3--45-|8---6-|4--56-|2---..",
    second="3'-2'-8-|6-----|2'-8-7-|5---..",
    harmony=("I|vi|ii|V", "I|vi|V7|I", "vi|IV|ii|V7"),
    lead="flute",
    answer="celesta",
    chords=("harp", "pizzicato"),
    pad="strings",
    material="silver",
    fanfare="horn",
    names={
        "win_1": "flute 3-5-8--",  # Snow White
        "win_2": "bassoon 1-(21)7,-- + curse",  # the Queen
        "win_3": "horn 5-8-3'--",  # the Prince
        "win_4": "pizzicato 1.3.1.3. + bassoon 1.3.1.3.",  # the twins
        "win_5": "bassoon 5-3-1--",  # Grumpy
        "win_6": "clarinet 5--4--3---",  # Sleepy
        "win_7": "celesta 8.(78)5--",  # Bashful
        "win_10": "bite",
    },
)
