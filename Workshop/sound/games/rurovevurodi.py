"""Sharpshooter Belle: the saloon's piano wants tuning, and its player has seen a lot."""
from sound.description import Sound

SOUND = Sound(
    "G major",
    112,
    "ragtime",
    "(56)8.65.3.|(35)6.53...|(26)8.69.8.|(78)9.75...",
    second="6.(68)9.8.6|5.3-....|4.(46)8.6.4|2.5-....",
    harmony=("I|vi|II7|V7", "I|vi|II7 V7|I", "IV|I|IV|V7"),
    lead="honky-tonk",
    answer="banjo",
    chords=("piano", "steel guitar"),
    material="ivory",
    fanfare="fiddle",
    bonus_game={"groove": "caper", "tempo": 108},
    names={
        "Bank teller": "cash register",
        "Black Girl": "harmonica 5-(#45)3--",
        "Redhead": "fiddle 5(65)3(23)5-",
        "Sheriff": "steps + steel guitar 1--",
        "Blonde": "shot > banjo 5358",
        "BonusChooseHorseBonusOver": "door",
        "BonusChooseHorseEscape": "long horse > hooves",
        "BonusGoldenBrickPicked": "iron 1 > coins",
        "BonusTellerPickedSnd": "cash register",
        "firework_bang": "shot",
    },
)
