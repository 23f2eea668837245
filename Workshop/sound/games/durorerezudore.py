"""Riviera Romance: a bossa nova on the terrace, always half a beat ahead of itself."""
from sound.description import Sound

SOUND = Sound(
    "Ab major",
    126,
    "bossa nova",
    "..3457-6|5----.3.|..2346-5|4----.2.",
    second="3'--2'.87-|7---.5..|8--6.54-|5-----..",
    harmony=("Imaj7|vi7|ii7|V7", "Imaj7|vi7|ii7 V7|Imaj7", "IVmaj7|iii7|ii7|V7"),
    lead="guitar",
    answer="flute",
    chords=("electric piano", "vibraphone"),
    pad="slow strings",
    material="gut",
    bells="vibraphone",
    fanfare="flute",
    bonus_game={"groove": "rumba"},
    names={
        "Dancer": "guitar (55)(55)6(54)3--",
        "Matador": "trumpet 5-(54)34--",
        "Ring": "sparkle",
        "Champagne": "cork",
        "Bull": "bull",
        "RedRose": "guitar 1358--",
        "FancyYacht": "ship",
        "Chocolate": "bite",
        "BeachChair": "waves",
    },
)
