"""Rocket Night: lanterns rise over a city that hums."""
from sound.description import Sound

SOUND = Sound(
    "C# minor pentatonic",
    112,
    "synthwave",
    "3-----5-|4---7-..|8-----7-|5---4-..",
    second="3'---8-7-|7---5-4-|8---7-8-|7-----..",
    harmony=("VI|VII|i|v7", "VI|VII|i v|i", "III|VII|VI|v"),
    lead="saw",
    answer="koto",
    chords=("synth strings", "crystal"),
    bass="synth bass",
    material="neon",
    bells="crystal",
    fanfare="synth brass",
    hall=2,
    names={},
)
