"""Genie's Wishes: a dulcimer rubs the lamp, and a flute comes out."""
from sound.description import Sound

SOUND = Sound(
    "C gypsy",
    118,
    "belly dance",
    "5-3458--|7-6-5-..|3-2353--|2-----..",
    second="8-----78|9---7-..|8-----67|5-----..",
    harmony=("i|V|i|V", "i|V|VI V|i", "VI|V|i|V7"),
    lead="dulcimer",
    answer="flute",
    chords=("oud", "harp"),
    pad="strings",
    material="brass",
    bells="harp",
    fanfare="oboe",
    moments={"whoosh": "magic", "fly": "whoosh + flute (12)(34)(56)8--", "start": "cork > flute 5(67)8--"},
    names={
        "Female Genie": "cork > flute 8(98)7-5--",
        "Lamp": "magic + brass 5",
        "Icon7": "wind + harp 1358",
        "Icon6": "snake + oboe 5(65)4--",
        "Icon5": "glockenspiel 8538--",
    },
)
