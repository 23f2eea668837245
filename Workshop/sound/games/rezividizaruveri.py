"""Cupid's Wheel: a serenade, with a harp that blushes."""
from sound.description import Sound

SOUND = Sound(
    "Ab major",
    92,
    "serenade",
    "3-.(23)6-5.|3-----..|4-.(34)8-6.|7-5---..",
    second="9---8-6-|7---5-..|8---6-4-|5---7-..",
    harmony=("I|vi|IV|V", "I|vi|IV V7|I", "ii7|iii|IV|V"),
    lead="violin",
    answer="clarinet",
    chords=("harp", "celesta"),
    bass="pizzicato",
    material="harp",
    bells="harp",
    fanfare="harp",
    hall=1.8,
    names={},
)
