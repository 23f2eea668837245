"""Haunted Manor: somebody sings in the attic, and the clock has stopped long ago. Or has it?"""
from sound.description import Sound

SOUND = Sound(
    "C# harmonic",
    76,
    "grandfather clock",
    "5-----#45|8------.|6---5-4-|#4-----..",
    second="8---7---|6---5---|4---6-8-|7-----..",
    harmony=("i|iv|VImaj7|#ivo7", "i|iv|VImaj7 V7|i", "i V|iv i|iv|V7"),
    lead="theremin",
    answer="church organ",
    chords=("harpsichord", "pizzicato"),
    bass="double bass",
    pad="slow strings",
    material="bone",
    bells="tubular bells",
    fanfare="church organ",
    hall=2.2,
    free_rounds={"tempo": 92, "groove": "danse macabre"},
    bonus_game={"groove": "stars"},
    names={
        "Ghost": "ghost",
        "Invisible_Man": "steps > door",
        "Skeleton": "bones",
        "Witch": "witch",
        "Dracula": "church organ 8(78)5-- + wings",
        "win_wild": "thunder + church organ 158--",
        "Ghost_Good_Pick": "ghost + tubular bells 5-8--",
        "Ghost_Bad_Pick": "door > chains",
        "Bonus_Welcome": "wolf + church bell",
    },
)
