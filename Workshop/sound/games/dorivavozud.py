"""Christmas Tree: a carol that nobody has sung yet."""
from sound.description import Sound

SOUND = Sound(
    "F major",
    100,
    "carol",
    "3---215-|8---6-..|4---326-|9---7-..",
    second="8---768-|7---5-..|6---546-|5-----..",
    harmony=("I|IV|ii|V", "I|IV|ii V7|I", "vi|iii|IV|V7"),
    lead="oboe",
    answer="horn",
    chords=("harp", "celesta"),
    bass="cello",
    pad="choir",
    material="glass",
    bells="celesta",
    fanfare="brass",
    hall=1.9,
    names={
        "WinSound1": "glass 5.8",
        "WinSound2": "glass 1.5.8",
        "HoHo": "tuba 5.3.1-- + sleigh",
        "Wild": "wind",
        "box_fall": "felt 1 > toy 5",
        "grinch_chosen": "bassoon 1-#1-1--",
        "hat_chosen": "celesta 58",
        "toy_activated": "toy 5678--",
        "multiplier_chosen": "coins + celesta 158",
    },
)
