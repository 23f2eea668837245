"""Melon Tumble: a mambo for whoever drops the fruit."""
from sound.description import Sound

SOUND = Sound(
    "F mixolydian",
    150,
    "mambo",
    "5.8.7.57|..6.4...|5.8.9.87|..4.2...",
    second="3'.3'2'..8.|7--.5...|8.86..4.|5--.....",
    harmony=("I7|IV|v|VII", "I7|IV|v VII|I", "vi|v|IV|v"),
    lead="brass",
    answer="piano",
    chords=("piano", "electric guitar"),
    bass="bass guitar",
    material="wood",
    bells="marimba",
    fanfare="trumpet",
    free_rounds={"tempo": 160},
    names={
        "Cherry": "marimba 5.8",
        "Lemon": "slurp",
        "Orange": "marimba 3(45)6",
        "Plum": "clay 1.1",
        "Banana": "slide",
        "Grapes": "bubbles",
        "Bell": "bell",
        "Diamond": "sparkle",
        "Watermelon": "bite > marimba 18",
        "Seven": "brass 5.(55)8--",
    },
)
