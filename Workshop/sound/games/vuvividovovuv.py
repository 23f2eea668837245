"""Professor's Lab: something sings in the coil, and it isn't the kettle."""
from sound.description import Sound

SOUND = Sound(
    "Eb gypsy",
    112,
    "laboratory",
    "1----7,1.|5-(45)7....|3----23.|2--5....",
    second="8--5--3-|..2-....|8--6--3-|..5-....",
    harmony=("i|V|i|V", "i|V|V7|i", "i|V|VI|V7"),
    lead="theremin",
    answer="bassoon",
    chords=("pizzicato", "xylophone"),
    material="glass",
    bells="vibraphone",
    fanfare="brass",
    names={},
)
