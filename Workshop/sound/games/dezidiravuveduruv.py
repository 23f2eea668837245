"""Summer Medals: a hymn for a country that has yet to be founded."""
from sound.description import Sound

SOUND = Sound(
    "C major",
    88,
    "hymn",
    "1-2-5--4|3-----..|4-3-2--6|5-----..",
    second="8--76-3'-|9-----..|8--76-4-|7-----..",
    harmony=("I|vi|ii|V", "I|vi|ii V|I", "vi|V|IV|V"),
    lead="horn",
    answer="trumpet",
    chords=("strings", "harp"),
    bass="double bass",
    pad="choir",
    material="bronze",
    bells="glockenspiel",
    fanfare="brass",
    hall=2.2,
    bonus_game={"groove": "fanfare"},
    names={
        "GYMNASTICS_RHYTHMIC": "flute 5(67)8(93')8--",
        "SOCCER": "ball + crowd",
        "WEIGHTLIFTING": "chains + timpani drum ....1",
        "ATHLETICS": "shot > steps",
        "CYCLING": "bicycle",
        "SAILING": "waves",
        "TENNIS": "ball",
        "GOLD_MEDAL": "brass 1-5-8--",
        "SILVER_MEDAL": "trumpet 1-5--",
        "BRONZE_MEDAL": "horn 1-3--",
    },
)
