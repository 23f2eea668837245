"""Samurai Hearts: five notes, and the silence between them."""
from sound.description import Sound

SOUND = Sound(
    "D hirajoshi",
    80,
    "zen",
    "5---3-2-|1-----..|2-3-5-6-|5-----..",
    second="8---6-5-|6-----5-|3-5-3-2-|5-----..",
    lead="shakuhachi",
    answer="koto",
    chords="koto",
    bass="pizzicato",
    material="bamboo",
    fanfare="koto",
    hall=2,
    free_rounds={"tempo": 100, "groove": "lion dance"},
    names={
        "Dragon": "dragon + gong",
        "Tiger": "tiger",
        "Wolf": "wolf",
        "Helmet": "sword",
    },
)
