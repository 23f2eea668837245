"""Professor's Lab: something sings in the coil, and it isn't the kettle."""
from sound.description import Sound

SOUND = Sound(
    "Eb gypsy",
    112,
    "laboratory",
    "1----7,1.|5-(45)7....|3----23.|2--5....",
    second="8--5--3-|..2-....|8--6--3-|..5-....",
    harmony=("i|V|i|V", "i|V|i V|i", "i|V|VI|V7"),
    lead="theremin",
    answer="bassoon",
    chords=("pizzicato", "xylophone"),
    material="glass",
    bells="vibraphone",
    fanfare="brass",
    bonus_game={"groove": "ticking", "harmony": ("i|V|i|V", "i|V|i V|i", "i|V|VI|V7")},
    names={
        "icon5": "bones",
        "icon6": "electricity + theremin 8---3--",
        "icon7": "bassoon 1-1-2-1-- + steps",
        "icon8": "clarinet 5(67)8--",
        "icon9": "theremin 1--5-8--",
        "ElectricalBurst": "electricity",
        "Electrodot": "laser",
        "Scream": "theremin 8--3'-8--",
        "Thunder": "thunder",
        "selectPotion": "glasses",
        "pourPotion": "pouring",
        "bonus_success": "bubbles + celesta 1358",
        "bonus_fail": "explosion",
        "WithWildCard": "electricity > sparkle",
    },
)
