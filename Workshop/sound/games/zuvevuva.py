"""Family Gold: soul for three generations, and grandmother leads the choir."""
from sound.description import Sound

SOUND = Sound(
    "E major",
    104,
    "soul",
    "..3.8-76|5-.3....|..4.6-54|5-.2....",
    second="3'-.2'8-6.|4--.6-8.|5--.3-5.|7-----..",
    harmony=("I|iii|IV|V", "I|iii|IV V|I", "vi|IV|I|V"),
    lead="tenor saxophone",
    answer="organ",
    chords=("electric piano", "electric guitar"),
    bass="bass guitar",
    pad="voices",
    material="stone",
    bells="glockenspiel",
    fanfare="brass",
    bonus_game={"groove": "boogie"},
    names={
        "icon_6": "music box 5.3.5.3.",
        "icon_7": "spring",
        "icon_8": "celesta 5(67)8--",
        "icon_9": "digging",
        "icon_10": "organ 1-4-3--",
        "wild": "brass 5-8--",
        "clean": "coins + brass 1-5-8--",
        "breakRock": "hammer",
        "pick_hammer": "anvil",
        "hammerFail": "earthquake",
        "pulley": "chains",
        "goodPick": "iron 1.1. > coins",
    },
)
