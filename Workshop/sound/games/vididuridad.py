"""Sugar Street: a soft shoe along the shop windows, to an organ on wheels."""
from sound.description import Sound

SOUND = Sound(
    "Ab major",
    118,
    "soft shoe",
    "3.4#45-8.|6--.....|4.5#56-9.|7-5.....",
    second="8..56.8.|5--.3...|6..34.6.|2'--.7...",
    harmony=("I|vi|ii|V", "I|vi|IV|I", "IV|I|IV|V7"),
    lead="calliope",
    answer="clarinet",
    chords=("piano", "glockenspiel"),
    bass="tuba",
    material="toy",
    bells="glockenspiel",
    fanfare="clarinet",
    bonus_game={"groove": "gavotte"},
    names={
        "WildCard": "toy (13)(58)1'--",
        "Icon9": "glockenspiel 1358",
        "Icon8": "bite",
        "Icon7": "slurp",
        "Icon6": "toy 5(65)3.8",
        "Icon5": "toy 8.5",
    },
)
