"""Pearl Bay: a calypso that comes in late, as everybody does here."""
from sound.description import Sound

SOUND = Sound(
    "C major",
    108,
    "calypso",
    ".8578.5.|6.4.....|.9689.6.|7.5.....",
    second="8..9.8.6|5--.3...|6..8.6.4|5--.2...",
    harmony=("I|IV|ii7|V", "I|IV|ii7 V7|I", "vi|iii|IV|V7"),
    lead="steel drums",
    answer="trumpet",
    chords=("guitar", "marimba"),
    bass="bass guitar",
    material="steel",
    bells="kalimba",
    fanfare="trumpet",
    levels={"answer": -2.5},
    bonus_game={"groove": "bossa nova", "lead": "flute", "answer": "steel drums"},
    names={
        "WildCard": "steel drums 1358--",
        "Icon9": "flute 5(67)8-5--",
        "Icon8": "marimba 1-3-1--",
        "Icon7": "bubbles + steel drums 158",
        "Icon6": "clay 1.11.1",
        "Icon5": "steel drums 8531",
    },
)
