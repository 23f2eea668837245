"""Cupid's Wheel: a serenade, with a harp that blushes."""
from sound.description import Sound

SOUND = Sound(
    "Ab major",
    92,
    "serenade",
    "3-.(23)6-5.|3-----..|4-.(34)8-7.|9-7---..",
    second="9---8-6-|7---5-..|8---6-4-|5---7-..",
    harmony=("I|vi|IV|V", "I|vi|IV iv|I", "ii7|iii|IV|V"),
    lead="violin",
    answer="clarinet",
    chords=("harp", "celesta"),
    bass="pizzicato",
    material="harp",
    bells="harp",
    fanfare="harp",
    hall=1.8,
    bonus_game={"groove": "hula"},
    names={
        "ArrowShot": "arrow",
        "arrow_stop": "arrow",
        "arrows_double": "arrow > arrow",
        "CupidChosen": "harp 15813'5'",
        "HeartChosen": "soft heart",
        "HeartWithCash": "heart + coins",
        "HeartWithPicks": "kiss > harp 583'",
        "cupid_happy": "celesta 5(67)8(93')8--",
        "scratch": "scratching",
        "wheel_stop": "harp 1-5--",
    },
)
