"""Northern Raid: oars, a low horn, and a coast that doesn't know yet."""
from sound.description import Sound

SOUND = Sound(
    "G minor",
    90,
    "raid",
    "1---54|3-13--|7,---43|2--...",
    second="3-57--|6-54--|3-58--|7--...",
    harmony=("i|VI|VII|v", "i|VI|VII|i", "III|iv|VI|VII"),
    lead="trombone",
    answer="fiddle",
    chords=("cello", "harp"),
    bass="double bass",
    pad="choir",
    material="drum",
    bells="dulcimer",
    fanfare="horn",
    moments={"start": "whoosh + sword", "spell": "sword + thunder"},
    names={
        "Chieftain": "trombone 1--5-- + drums",
        "Shield Maiden": "fiddle 5(67)8-- + sword",
        "Warrior": "sword > taiko drum 1.1",
        "Ship": "waves + horn 1-5--",
        "Horn": "horn 1---5----",
        "WildCard": "thunder + trombone 158--",
    },
)
