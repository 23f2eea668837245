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
    bonus_game={"groove": "caper"},
    levels={"lead": -3},
    names={
        "Cat": "cat",
        "Snow Owl": "owl",
        "Poison Bottle": "bubbles + clay 5",
        "Black Spider": "xylophone (12)(32)(12)(32)1--",
        "Broom": "whoosh",
        "Witch Hat": "witch",
    },
)
