"""Safari Climb: two guitars race a monkey up the tree."""
from sound.description import Sound

SOUND = Sound(
    "A major",
    116,
    "highlife",
    "13.2.4.3|5.....2.|35.4.6.5|8.....6.",
    second="8.76..5.|6-4-....|7.65..4.|5-2-....",
    harmony=("I|V|vi|IV", "I|iii|vi V|I", "IV|ii|V|V7"),
    lead="electric guitar",
    answer="soprano saxophone",
    chords=("guitar", "muted guitar"),
    bass="bass guitar",
    material="shell",
    fanfare="soprano saxophone",
    bonus_game={"groove": "jungle"},
    names={
        "Zebra": "hooves",
        "Monkey": "monkey",
        "Giraffe": "bassoon 1--8--",
        "Lion": "lion",
        "Elephant": "elephant",
        "BonusChooseBanana": "slide > bite",
        "BonusChooseBigBanana": "slide > bite + coins",
        "BonusChooseMegaBanana": "monkey + coins",
        "BonusMonkeyEnd": "fall > spring",
    },
)
