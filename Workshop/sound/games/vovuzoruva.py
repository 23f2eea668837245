"""Happy Farm: hens peck the tune, and the rest of the yard joins in."""
from sound.description import Sound

SOUND = Sound(
    "C major",
    126,
    "country",
    "3323..5.|4434..6.|5545..7.|2'.7.5...",
    second="3'-8.5.8.|9-6.....|8-6.4.6.|7-5.....",
    harmony=("I|IV|V|V7", "I|IV|V7|I", "I|ii|IV|V"),
    lead="harmonica",
    answer="kazoo",
    chords=("banjo", "guitar"),
    bass="tuba",
    material="wood",
    bells="xylophone",
    fanfare="fiddle",
    levels={"answer": -2},
    bonus_game={"groove": "ragtime"},
    names={
        "Chicken": "chicken",
        "Pig": "pig",
        "Dog": "dog",
        "Cow": "cow",
        "Sheep": "sheep",
        "Chicken_Choose": "chicken",
        "Chicken_GameOver": "rooster",
        "Chicken_Winning": "chicken + coins",
        "Chicken_BigWin": "rooster + coins",
    },
)
