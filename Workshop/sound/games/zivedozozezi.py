"""Valentine Ball: a small string orchestra, and a waltz that dares not ask."""
from sound.description import Sound

SOUND = Sound(
    "G major",
    112,
    "hesitating waltz",
    "..3-5-|8---7-|..2-4-|7-65..",
    second="6---#5-|6-8-2'-|4'---3'-|2'-7-..",
    harmony=("I|vi|ii|V7", "I|vi|ii V7|I", "vi|II7|V7|V"),
    lead="cello",
    answer="violin",
    chords=("pizzicato", "harp"),
    bass="double bass",
    pad="slow strings",
    material="string",
    bells="harp",
    fanfare="strings",
    moments={"thud": "kiss + pizzicato 1"},
    names={
        "high": "violin 3'--2'8--",
        "low": "pizzicato 3.5.8.",
        "kiss_0": "kiss + harp 358--",
        "kiss_1": "kiss + harp 583'--",
    },
)
