"""Triple Diamonds: the trio that has always played here."""
from sound.description import Sound

SOUND = Sound(
    "F major",
    138,
    "swing",
    "5..(35)6.5.|3-.2-1..|..4.6.8.|7-5-....",
    second="3'-.8.6..|8-.6.5..|2'-.8.6..|5-..7.5.",
    harmony=("I6|vi7|ii7|V7", "I6|vi7|ii7 V7|I6", "III7|VI7|II7|V7"),
    lead="piano",
    answer="muted trumpet",
    chords="jazz guitar",
    material="crystal",
    bells="vibraphone",
    fanfare="brass",
)
