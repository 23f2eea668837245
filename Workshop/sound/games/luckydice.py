"""Lucky Dice: late in the lounge; the vibraphone has all night."""
from sound.description import Sound

SOUND = Sound(
    "Db major",
    104,
    "lounge",
    "7--5..3.|6-----..|8--6..4.|7-----..",
    second="3'-.8-.6.|2'-.7-.5.|8-.6-.4.|5-----..",
    harmony=("Imaj7|vi7|ii7|V7", "Imaj7|vi7|ii7 V7|Imaj7", "IVmaj7|iii7|ii7|V7"),
    lead="vibraphone",
    answer="alto saxophone",
    chords=("electric piano", "jazz guitar"),
    material="ivory",
    bells="vibraphone",
    fanfare="brass",
    bonus_game={"groove": "rumba"},
    levels={"chords": 2},
    names={
        "Icon9": "cat + vibraphone ...5-8--",
        "Icon8": "dice",
        "Icon7": "hooves",
        "Icon6": "cards",
        "Icon5": "coins",
    },
)
