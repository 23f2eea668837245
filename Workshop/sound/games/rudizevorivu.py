"""Polar Lights: green and violet, without a sound; this is what one hears."""
from sound.description import Sound

SOUND = Sound(
    "C# dorian",
    64,
    "quiet sky",
    "5-------|..7-9---|8-------|..7-4---",
    second="3'-----2'-|8---....|9-----8-|7---....",
    harmony=("i|VII|IV|VII", "i|VII|IV VII|i", "III|IV|VII|v"),
    lead="crystal",
    answer="cello",
    chords=("harp", "celesta"),
    bass="double bass",
    pad="glass pad",
    material="ice",
    bells="celesta",
    fanfare="horn",
    levels={"lead": -2, "pad": 2},
    hall=2.8,
    free_rounds={"tempo": 80, "groove": "stars"},
    names={
        "WildCard": "celesta 1358-- + bear",
        "Icon9": "bear",
        "Icon8": "penguin",
        "Icon7": "splash",
        "Icon6": "wind",
        "Icon5": "ice",
    },
)
