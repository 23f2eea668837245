"""Royal Feast: an estampie between two courses, and the oboe has had wine."""
from sound.description import Sound

SOUND = Sound(
    "G mixolydian",
    108,
    "estampie",
    "3135--|4-2---|2457--|6-4...",
    second="8764--|5-3---|7654--|2'-7...",
    harmony=("I|VII|v|IV", "I|VII|v|I", "IV|I|VII|v"),
    lead="oboe",
    answer="mandolin",
    chords=("dulcimer", "harp"),
    pad="viola",
    material="brass",
    bells="harp",
    fanfare="trumpet",
    moments={"bang": "taiko drum 1 + trumpet 1.5."},
    names={
        "King": "trumpet 1.(11)5--",
        "Queen": "harp 1358 + oboe 5--",
        "Princess": "recorder 5(67)8-5--",
        "Knight": "sword > hooves",
    },
)
