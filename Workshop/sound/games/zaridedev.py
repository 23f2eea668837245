"""Cat Walk: funk on soft paws, with claws in it."""
from sound.description import Sound

SOUND = Sound(
    "F# minor pentatonic",
    106,
    "funk",
    "1.(13)..4.3|-1......|1.(13)..5.4|-.(45)7....",
    second="7--.5.4.|5--.....|8--.7.5.|7--.....",
    harmony=("i7|IV7|i7|VII", "i7|IV7|v7|i7", "III|i7|i7|v7"),
    lead="clavinet",
    answer="alto saxophone",
    chords=("electric piano", "muted guitar"),
    bass="slap bass",
    material="bone",
    bells="vibraphone",
    fanfare="brass",
    names={},
)
