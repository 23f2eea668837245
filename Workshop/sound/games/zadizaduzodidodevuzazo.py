"""Santa's Claws: somebody sneaks through the factory, and it isn't the night watch."""
from sound.description import Sound

SOUND = Sound(
    "F harmonic",
    108,
    "caper",
    "1.3.8.5.|5.#45-...|4.6.4'.8.|9.#89-...",
    second="6..5.6.3|1-......|4..6.8.6|5-......",
    harmony=("i|V|iv|V", "i|V|iv V7|i", "VI|i|iv|V7"),
    lead="bass clarinet",
    answer="celesta",
    chords=("pizzicato", "vibraphone"),
    material="iron",
    bells="celesta",
    fanfare="clarinet",
    drums={"sleigh bells": "o...o..."},
    bonus_game={"groove": "carol", "tempo": 92},
    names={
        "Icon9": "clarinet 5(67)8.5",
        "Icon8": "hooves + sleigh",
        "Icon7": "train",
        "Icon6": "bite",
        "Icon5": "toy 5.3.1",
        "Helper_jumps_from_the_fire": "flame > spring",
        "Open_present": "toy 1358",
        "Presents_fall_from_tree": "fall > clay 1.1",
        "Santa_jumps": "sleigh + tuba 5-1--",
        "Sock_pick": "felt 1.5",
        "SantaBonusWelcome": "church bell + sleigh",
    },
)
