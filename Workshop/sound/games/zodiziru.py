"""Halloween Night: bones dance on a xylophone, until the owl complains."""
from sound.description import Sound

SOUND = Sound(
    "E harmonic",
    126,
    "danse macabre",
    "1.5.5#45.|6.5.4...|2.4.6.4.|5-......",
    second="8-7-b7-6-|5-----..|4.6.8.6.|7-----..",
    harmony=("i|bII|iio|V7", "i|bII|viio7|i", "iv bVII|III|iv|V7"),
    lead="xylophone",
    answer="bass clarinet",
    chords=("pizzicato", "harpsichord"),
    material="bone",
    bells="xylophone",
    fanfare="clarinet",
    moments={"fly": "whoosh + clarinet (12)(34)(56)8--", "thud": "wood 1 + bones"},
    bonus_game={"groove": "caper", "lead": "clarinet"},
    levels={"lead": -3},
    names={
        "win_1": "cat",
        "win_3": "owl",
        "win_2": "bubbles + clay 5",
        "win_5": "xylophone (12)(32)(12)(32)1--",
        "win_4": "whoosh",
        "win_6": "witch",
    },
)
