"""Witches' Mirrors: a cello sings, and the glass shows it upside down."""
from sound.description import Sound

SOUND = Sound(
    "C harmonic",
    92,
    "mirrors",
    "1--23-5-|6---5---|4--56-8-|7---5-..",
    second="8--76-4-|3---5---|5--43-1-|2---7,-..",
    harmony=("i|VImaj7|iv|V", "i|VImaj7|iv V7|i", "iv|III|i|V7"),
    lead="cello",
    answer="crystal",
    chords=("harp", "pizzicato"),
    pad="glass pad",
    material="crystal",
    bells="celesta",
    fanfare="strings",
    hall=1.8,
    moments={
        "rustle": "shatter",
        "spell": "lightning + glass 8",
        "bang": "shatter + explosion",
        "sparkle": "crystal 8(98)53--",
    },
    bonus_game={"groove": "stars"},
    names={
        "Icon9": "celesta 1358--",
        "Icon8": "witch",
        "Icon7": "cards > curse",
        "Icon6": "bubbles + glass 5",
        "Icon5": "cat",
    },
)
