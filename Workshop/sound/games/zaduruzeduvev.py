"""Tiger Temple: bronze bells answer each other, and something purrs behind the doors."""
from sound.description import Sound

SOUND = Sound(
    "C# pelog",
    96,
    "gamelan",
    "6-5-3-5-|6-----..|3-2-5-3-|2-----..",
    second="8---9-8-|6-5-6---|8---6-5-|3-----..",
    lead="vibraphone",
    answer="recorder",
    chords=("kalimba", "celesta"),
    bass="pizzicato",
    material="bronze",
    bells="vibraphone",
    fanfare="vibraphone",
    hall=1.8,
    bonus_game={"groove": "gamelan", "tempo": 80},
    names={
        "Icon9": "whip > recorder 5-6-8--",
        "Icon8": "elephant",
        "Icon7": "snake",
        "Icon6": "parrot",
        "Icon5": "monkey",
        "WildCard": "tiger + gong",
        "low_0": "vibraphone 1-3--",
        "low_1": "vibraphone 1-5--",
        "high_0": "vibraphone 1358--",
        "high_1": "gong + vibraphone 3583'--",
    },
)
