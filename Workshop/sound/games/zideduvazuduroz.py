"""Greenwood Archer: a galliard under the oaks, and an arrow on the last beat."""
from sound.description import Sound

SOUND = Sound(
    "C major",
    126,
    "galliard",
    "5-3-4-|5--65.|8-7-6-|5-2...",
    second="6-5-6-|8--76.|5-4-5-|7--...",
    harmony=("I|iii|IV|V", "I|iii|IV V|I", "vi|IV|iii|V"),
    lead="recorder",
    answer="fiddle",
    chords=("lute", "harp"),
    pad="horn",
    material="gut",
    bells="harp",
    fanfare="horn",
    moments={"thud": "arrow", "tick": "arrow"},
    names={
        "Icon9": "arrow + horn 5-8--",
        "Icon8": "recorder 5-3(45)8--",
        "Icon7": "bassoon 1-1-5-- + wood 1",
        "Icon6": "cork > bassoon 5(43)1--",
        "Icon5": "coins + harp 5-3--",
    },
)
