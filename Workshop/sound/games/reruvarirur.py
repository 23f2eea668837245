"""Prairie Thunder: a guitar calls over the grass, and the ground answers."""
from sound.description import Sound

SOUND = Sound(
    "E minor pentatonic",
    96,
    "prairie",
    "1-5---43|4-----..|1-7---54|5-----..",
    second="7-3'---75|7-----..|8-3'----8|7-5---..",
    harmony=("i|VII|i7|v", "i|VII|i7 VII|i", "III|VII|i|v"),
    lead="slide guitar",
    answer="pan pipes",
    chords=("steel guitar", "dulcimer"),
    bass="bass guitar",
    pad="slow strings",
    material="skin",
    fanfare="horn",
    hall=1.8,
    names={
        "Zavevir": "stampede + horn 1--5--",
        "Low": "tom 1.3.5",
        "Medium": "eagle",
        "High": "wolf",
        "wild": "thunder",
    },
)
