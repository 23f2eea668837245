"""Golden Dive: long notes that sink, where the light no longer reaches."""
from sound.description import Sound

SOUND = Sound(
    "Eb lydian",
    72,
    "deep",
    "8--7--5-|4-----..|6--5--3-|2-----..",
    second="3--6--5-|7-----..|6--9--8-|9-----..",
    harmony=("Imaj7|II|vi7|V", "Imaj7|II|vi7 V|I", "vi|iii7|II V|V"),
    lead="vibraphone",
    answer="flute",
    chords=("harp", "crystal"),
    bass="fretless bass",
    pad="slow strings",
    material="water",
    bells="vibraphone",
    fanfare="horn",
    hall=2.2,
    free_rounds={"tempo": 88, "groove": "harp song", "motif": "8-7-5-|4--...|6-5-3-|2--...", "second": None},
    bonus_game={"groove": "stars", "tempo": 66, "harmony": ("vi*|II*|iii7*|V", "vi*|II*|V*|I", "iii7*|vi*|II*|V")},
    names={
        "Icon9": "bubbles + vibraphone 1--5--",
        "Icon8": "voices 5--8---",
        "Icon7": "coins",
        "Icon6": "ship",
        "Icon5": "water > harp 58",
        "Bonus": "bell + bubbles",
        "bonus_Diving": "splash > bubbles",
        "Treasure": "wood 1 > coins",
        "GameOver": "bubbles > vibraphone 3-1--",
        "2ways": "harp 13581'",
    },
)
