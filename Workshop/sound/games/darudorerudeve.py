"""Dragon Parade: drums, gongs and a shawm go round the corner, and the whole street after them."""
from sound.description import Sound

SOUND = Sound(
    "D pentatonic",
    128,
    "lion dance",
    "8.53.563|2-3-2-..|6.53.532|5,-1-2-..",
    second="3'--2'8-6-|5-3-5-..|2'--86-5-|5-----..",
    harmony=("I|V5|vi*|V5", "I|V5|vi*|I", "vi|I|ii|V5"),
    lead="suona",
    answer="pipa",
    chords=("dulcimer", "koto"),
    levels={"lead": -1.5, "answer": -3, "drums": -1},
    material="drum",
    bells="dulcimer",
    fanfare="suona",
    moments={"bang": "dragon + gong", "spell": "firework", "whoosh": "whoosh + gong"},
    names={
        "Icon9": "dragon",
        "Icon8": "gong",
        "Icon7": "drums",
        "Icon6": "coins + dulcimer 158--",
        "Icon5": "cards > pipa 5-8--",
    },
)
