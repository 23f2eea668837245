"""Open Sesame: forty thieves on tiptoe, and one who counts them."""
from sound.description import Sound

SOUND = Sound(
    "A byzantine",
    112,
    "hand drums",
    "5.43..34|6-5-4-..|4.32..23|5-..5,.34",
    second="8-(98)76-5-|5-(65)43-..|4-(54)32-1-|5---....",
    harmony=("I|iv|II|V5", "I|iv|II|I", "iv|I|II|V5"),
    lead="oud",
    answer="clarinet",
    chords=("dulcimer", "pizzicato"),
    pad="strings",
    material="clay",
    bells="dulcimer",
    fanfare="clarinet",
    names={
        "Alibaba": "oud 5.43.1--",
        "Old_Guy_With_Stone": "bassoon 1-2-1-- + glass 8",
        "Old_Lady": "clarinet 5(65)3-- + clay 1",
        "Princess": "harp 134(58)-- + flute 8--",
        "Wizard": "curse",
        "Choose_Item": "soft coins",
        "ScrollAndCave": "earthquake",
        "Select_Scroll": "cards > dulcimer 158--",
        "Fly_To_Middle": "whoosh + dulcimer 1358",
    },
)
