"""Cat Walk: funk on soft paws, with claws in it."""
from sound.description import Sound

SOUND = Sound(
    "F# minor pentatonic",
    106,
    "funk",
    "1.(13)..4.3|-1......|1.(13)..5.4|-.(45)7....",
    second="7--.5.4.|5--.....|8--.7.5.|7--.....",
    harmony=("i7|IV7|i7|VII", "i7|IV7|i7 VII|i7", "III|i7|i7|v7"),
    lead="clavinet",
    answer="alto saxophone",
    chords=("electric piano", "muted guitar"),
    bass="slap bass",
    material="bone",
    bells="vibraphone",
    fanfare="brass",
    bonus_game={"groove": "rumba"},
    levels={"drums": -2},
    names={
        "icon10": "purr + clavinet 1.(13)1-",
        "icon9": "cat",
        "icon8": "purr",
        "icon7": "alto saxophone 5(78)7--",
        "icon6": "cat > clavinet 5.1",
        "wildCard": "whip + alto saxophone ..8--",
        "good_pick": "purr + coins",
        "bad_pick": "dog",
        "updateMultiplier": "clavinet 1.3.5.8-",
    },
)
