"""Emerald City: its gates are tall, its chords are green, and a storm is coming."""
from sound.description import Sound

SOUND = Sound(
    "E major",
    120,
    "march",
    "5-8-.(98)9-|8-----..|6-8-.(98)9-|2'---7-..",
    second="3'--(2'8)7-5-|6-----..|2'--(87)6-4-|5-----..",
    harmony=("I|bVI|IV|V", "I|bVI|IV V|I", "iii|vi|ii|V7"),
    lead="muted trumpet",
    answer="flute",
    chords=("strings", "harp"),
    bass="pizzicato",
    pad="horn",
    material="glass",
    bells="celesta",
    fanfare="trumpet",
    moments={"wheel": "wind", "sparkle": "kiss + celesta 1358--"},
    names={
        "Good Witch": "celesta 1358 > kiss",
        "Girl": "flute 5-8-5--",
        "Wizard": "magic + horn 1-5--",
        "Witch": "witch",
        "Monkey": "monkey",
        "key_1": "coin + celesta 1--",
        "key_2": "coin + celesta 15--",
        "key_3": "door + celesta 158--",
    },
)
