"""Zodiac Wheel: one star after the other, and a long way between them."""
from sound.description import Sound

SOUND = Sound(
    "B major",
    84,
    "stars",
    "8-3--5-4|3-----..|9-4--6-8|7-----..",
    second="3'--2'-8-6|5-----..|8--7-6-4|2-----..",
    harmony=("I|vi|ii7|V", "I|vi|ii7 V|I", "vi|iii|IV|V"),
    lead="celesta",
    answer="flute",
    chords=("harp", "crystal"),
    pad="halo",
    material="crystal",
    bells="celesta",
    fanfare="horn",
    hall=2.6,
    bonus_game={"groove": "serenade"},
    levels={"chords": 4},
    names={
        "IndicatorStop": "celesta 1-5--",
        "dadadoWin": "celesta 1-5-8--",
        "BonusPick": "soft harp 58",
        "BonusWinningOption": "harp 13583'--",
        "BonusStrikeOut": "flute 5-4-2--",
        "BetweenScreens": "whoosh + celesta 15813'",
    },
)
