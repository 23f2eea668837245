"""Lucky Rainbow: a jig at the end of the rainbow."""
from sound.description import Sound

SOUND = Sound(
    "D major",
    116,
    "jig",
    "5-35-8|7-53-5|6-46-8|7-52--",
    second="8-98-5|6-86-4|5-35-8|7-65--",
    harmony=("I|V|IV|V", "I|IV|V|I", "I|IV|I|V"),
    lead="tin whistle",
    answer="fiddle",
    chords=("harp", "accordion"),
    material="shell",
    bells="harp",
    fanfare="fiddle",
    names={
        "Icon9": "tin whistle 5(89)8-5--",
        "Icon8": "harp 13581'",
        "Icon7": "fiddle 5-35-8--",
        "Icon6": "hooves",
        "Icon5": "coins",
    },
)
