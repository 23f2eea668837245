"""Emerald Road: five friends march, and marvel at each bend."""
from sound.description import Sound

SOUND = Sound(
    "G lydian",
    112,
    "toy march",
    "5.653.8.|6-7-4---|7.875.3'.|2'-7-5-..",
    second="6--56-8-|7---5-..|4--34-6-|5---....",
    harmony=("I|II|iii|V", "I|II|V6|I", "vi|iii|II|V"),
    lead="clarinet",
    answer="muted trumpet",
    chords=("pizzicato", "glockenspiel"),
    pad="horn",
    material="crystal",
    bells="glockenspiel",
    fanfare="trumpet",
    bonus_game={"key": "G dorian", "harmony": ("i|IV|III|v", "i|IV|III|i", "IV|III|VII|v")},
    names={
        "ChooseDorothy": "flute 3-5-8--",
        "ChooseWitch": "witch",
        "DoorChosen": "door",
        "WildWin": "magic + glockenspiel 1358--",
    },
)
