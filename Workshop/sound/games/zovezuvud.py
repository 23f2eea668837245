"""Capital Kisses: the band on the lawn marches, and its piccolo is in love."""
from sound.description import Sound

SOUND = Sound(
    "G major",
    112,
    "parade",
    "8-53-(45)|6--8..|9-64-(56)|7--5..",
    second="8--7-6|5--3--|6--5-4|2--...",
    harmony=("I|vi|ii|V", "I|vi|ii V7|I", "IV|I|ii|V7"),
    lead="piccolo",
    answer="trumpet",
    chords=("clarinet", "horn"),
    bass="tuba",
    material="felt",
    bells="glockenspiel",
    fanfare="trumpet",
    bonus_game={"groove": "jukebox"},
    names={
        "Newspaper": "typewriter",
        "Dollar": "cash register",
        "Journalist": "camera",
        "Black Car": "engine",
        "Chief of Staff": "trumpet 5.5.8--",
        "Wild Card": "kiss",
        "royal_1": "glockenspiel 5 + piccolo 5-8-",
        "royal_2": "piccolo 3-5-8-",
        "royal_3": "piccolo 1358-",
        "Phone": "phone",
        "ItemLost": "horn 3-1--",
        "ItemWin": "kiss > coins",
        "NextStage": "door > piccolo 5(67)8--",
    },
)
