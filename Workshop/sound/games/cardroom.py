"""Royal Cards: a gavotte for harpsichord. Those who bow have an ace in the sleeve."""
from sound.description import Sound

SOUND = Sound(
    "D major",
    120,
    "gavotte",
    "5.8.7-(89).|8-5-....|4.8.3-(45).|4-2-....",
    second="6-7-8-9-|3'---7-..|4-5-6-7-|2'---5-..",
    harmony=("I V|I|IV I|V7", "I V|I|IV V7|I", "vi|iii|ii|V7"),
    lead="harpsichord",
    answer="flute",
    chords=("pizzicato", "harp"),
    bass="cello",
    pad="strings",
    material="ivory",
    bells="celesta",
    fanfare="trumpet",
    bonus_game={"key": "D harmonic", "groove": "pavane", "harmony": ("i V|i|iv i|V7", "i V|i|iv V7|i", "VI|i|iv|V7")},
    names={
        "Icon9": "trumpet 1.5.8--",
        "Icon8": "harpsichord 8(78)5-3--",
        "Icon7": "flute 5.(65)3.",
        "Icon6": "glockenspiel 1358--",
        "Icon5": "glasses",
    },
)
