"""Doors of Fortune: the band of a quiz show that has run for thirty years."""
from sound.description import Sound

SOUND = Sound(
    "F major",
    126,
    "quiz",
    "8-.7(65).3.|6--.....|9-.8(76).4.|7-5.....",
    second="7.#5.7-9.|8.6.3-..|6.#4.6-8.|7.5.2-..",
    harmony=("I|vi7|ii7|V7", "I|vi7|ii7 V7|I", "III7|vi|II7|V7"),
    lead="organ",
    answer="trombone",
    chords=("electric guitar", "piano"),
    bass="bass guitar",
    material="wood",
    bells="vibraphone",
    fanfare="brass",
    bonus_game={"groove": "soul"},
    moments={"suspense": "drum roll"},
    names={
        "Icon9": "organ 5.5.8-- + applause",
        "Icon8": "vibraphone 5(67)8--",
        "Icon7": "car",
        "Icon6": "plane",
        "Icon5": "goat",
        "bonus_1": "door",
        "bonus_2": "door + organ ..1-5--",
        "bonus_3": "door + organ ..1-5-8--",
        "bonus_4": "door + organ ..1358--",
        "bonus_5": "door + brass ..1358-3'--",
    },
)
