"""Rocket Night: lanterns rise over a city that hums."""
from sound.description import Sound

SOUND = Sound(
    "C# minor pentatonic",
    112,
    "synthwave",
    "3-----5-|4---7-..|8-----7-|5---4-..",
    second="3'---8-7-|7---5-4-|8---7-8-|7-----..",
    harmony=("VImaj7|VII|i|v7", "VImaj7|VII|i v|i", "III|VII|VI|v"),
    lead="saw",
    answer="koto",
    chords=("synth strings", "crystal"),
    bass="synth bass",
    material="neon",
    bells="crystal",
    fanfare="synth brass",
    hall=2,
    names={
        "Icon9": "rocket > firework",
        "Icon8": "flame + koto 1358--",
        "Icon7": "rattle + snare 1(11)(11)1(11)(11)1",
        "Icon6": "sparkle",
        "Icon5": "wings + koto 5-8--",
        "Bomb_2_lands": "koto 1-5-",
        "Bomb_3_lands": "koto 1-5-8-",
        "Bomb_5_lands": "koto 1358-",
        "Bomb_10_lands": "koto 15813'5'-",
        "Bomb2_explodes": "firework",
        "Bomb3_explodes": "firework + explosion",
        "Bomb5_explodes": "firework > explosion",
        "Bomb10_explodes": "explosion > firework + sparkle",
    },
)
