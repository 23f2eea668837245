"""Parachute Eggs: somebody whistles, and lets himself down gently."""
from sound.description import Sound

SOUND = Sound(
    "Eb major",
    138,
    "waltz",
    "8-7-5-|6---3-|6-5-4-|2---5-",
    second="3-5-8-|9---..|2-4-7-|8---..",
    harmony=("I|vi|IV|V7", "I|vi|ii V7|I", "I|V|V7|IV"),
    lead="whistle",
    answer="bassoon",
    chords=("ukulele", "pizzicato"),
    bass="tuba",
    material="clay",
    bells="glockenspiel",
    fanfare="clarinet",
    names={
        "iconWin_Regular": "bird",
        "choose_Win": "chicken",
        "choose_GameOver": "explosion",
        "scatter_starts": "fall > whistle 5.8--",
    },
)
