"""Clover Cottage: a slow air by the fire, and somebody small behind the door."""
from sound.description import Sound

SOUND = Sound(
    "F major",
    84,
    "air",
    "6--53-|5--31-|2-5-3-|2---..",
    second="3-6-8-|9--86-|8-6-5-|2---..",
    harmony=("IVmaj7|I|V6|V7", "IVmaj7|I|V6|I", "vi|ii|IV|V"),
    lead="flute",
    answer="concertina",
    chords=("harp", "guitar"),
    pad="slow strings",
    material="clay",
    bells="harp",
    fanfare="tin whistle",
    free_rounds={"tempo": 112, "groove": "waltz"},
    moments={"thud": "door", "praise": "door > tin whistle 5(67)8--", "bang": "magic + harp 158--"},
    names={
        "Pot": "coins + harp 158--",
        "Clover": "flute 6--53--",
        "Horseshoe": "hooves",
        "Hat": "concertina 1.(35)8--",
        "WildCard": "magic > harp 1358",
    },
)
