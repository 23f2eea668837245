"""Easter Bunny: hops on a toy piano, and a pause to listen."""
from sound.description import Sound

SOUND = Sound(
    "G major",
    120,
    "bounce",
    "5.8..(98)5.|6.4.....|4.9..(3'9)8.|7.5.....",
    second="8..6.8..|7.5.3...|6..4.6..|5.4.2...",
    harmony=("I|IV|ii|V", "I|IV|V7|I", "vi|iii|ii|V7"),
    lead="toy piano",
    answer="clarinet",
    chords=("ukulele", "pizzicato"),
    material="toy",
    bells="glockenspiel",
    fanfare="flute",
    bonus_game={"groove": "skipping"},
    names={
        "EggIconWin": "clay 1.5 > toy 8",
        "EggsFalling": "clay 8531",
        "CrossIconsWin": "toy 1358",
        "RandomWilds": "spring > toy 58",
        "ButterfliesInvasion": "wings + celesta 5678--",
        "CashMeterUpdated": "wings",
    },
)
