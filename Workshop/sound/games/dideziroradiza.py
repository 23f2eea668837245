"""Unicorn Meadow: a flute in the grass, and something white between the trees."""
from sound.description import Sound

SOUND = Sound(
    "F major",
    76,
    "pastoral",
    "5-8--7|6-54--|4-7--6|5-32--",
    second="3'--9-8|9--7..|8--7-6|5--7--",
    harmony=("I|IV|V7|V", "I|IV|V7|I", "vi|V|IV|V"),
    lead="flute",
    answer="clarinet",
    chords=("harp", "celesta"),
    bass="pizzicato",
    pad="slow strings",
    material="silver",
    bells="harp",
    fanfare="horn",
    hall=2,
    names={},
)
