"""Bank Heist: four men, one plan, and a baritone saxophone behind the curtain."""
from sound.description import Sound

SOUND = Sound(
    "Bb harmonic",
    118,
    "spy",
    "..1.(23)5..|#4-5.....|..1.(23)6..|5-7-....",
    second="8-.6.4..|5-.3.1..|#4-.2.8..|7-5.....",
    harmony=("i|II7|VI|V7", "i|II7|VI V7|i", "iv|i|II7|V7"),
    lead="baritone saxophone",
    answer="vibraphone",
    chords=("jazz guitar", "pizzicato"),
    material="iron",
    bells="vibraphone",
    fanfare="brass",
    bonus_game={"groove": "caper"},
    moments={"suspense": "countdown"},
    names={
        "Icon9": "baritone saxophone 1.(23)5--",
        "Icon8": "glockenspiel 1358",
        "Icon7": "car + engine",
        "Icon6": "coins",
        "Icon5": "explosion",
    },
)
