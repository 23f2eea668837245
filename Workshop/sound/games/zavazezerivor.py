"""Madame Fortuna: a waltz that hesitates before each card."""
from sound.description import Sound

SOUND = Sound(
    "C harmonic",
    126,
    "hesitating waltz",
    "5-(#45)3--|4---..|4-(34)2--|7,---..",
    second="3'--8-6|5-----|8--6-4|5--7..",
    harmony=("i|iv|iio|V7", "i|iv|V7|i", "VI|III|iv|V7"),
    lead="violin",
    answer="dulcimer",
    chords=("accordion", "pizzicato"),
    bass="double bass",
    material="bronze",
    bells="dulcimer",
    fanfare="violin",
    hall=1.6,
    names={
        "Icon9": "violin 5-(#45)3--",
        "Icon8": "cat",
        "Icon7": "crystal 5813' + ghost",
        "Icon6": "bubbles",
        "Icon5": "door",
    },
)
