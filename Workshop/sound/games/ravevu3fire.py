"""Triple Fire: rhythm and blues from an organ that is about to burn."""
from sound.description import Sound

SOUND = Sound(
    "E blues",
    116,
    "rhythm and blues",
    "1.34.5-.|7-54....|1.34.7-5|8.5.....",
    second="8--(87)5.4.|3.1.....|8--(87)5.4.|5--.....",
    harmony=("I7*|IV7*|I7*|V7*", "I7*|IV7*|V7*|I7", "IV7*|I7*|IV7*|V7*"),
    lead="organ",
    answer="harmonica",
    chords=("electric guitar", "piano"),
    bass="bass guitar",
    material="iron",
    bells="vibraphone",
    fanfare="brass",
    bonus_game={"groove": "spy"},
    names={
        "Icon7": "flame + organ 1358--",
        "Icon6": "flame + harmonica 5-8--",
        "Icon5": "flame + bell",
        "Icon4": "anvil",
        "Icon3": "electric guitar 1-3--",
        "Icon2": "electric guitar 3-4--",
        "Icon1": "electric guitar (13)5--",
    },
)
