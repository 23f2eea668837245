"""Cinderella's Ball: the great waltz, before it strikes twelve."""
from sound.description import Sound

SOUND = Sound(
    "A major",
    152,
    "ballroom",
    "345-3'-|2'---6-|234-2'-|8-6-..",
    second="3---5-|8-----|2---4-|7-----",
    harmony=("I|ii|V7|vi", "I|ii|V7|I", "iii|vi|ii|V7"),
    lead="violin",
    answer="horn",
    chords=("pizzicato", "harp"),
    pad="strings",
    material="glass",
    fanfare="brass",
    names={
        "Cinderella": "harp 1358 > violin 3'--2'8--",
        "Prince": "horn 1-5-8--",
        "Stepmother": "bassoon 5-4-3-#2--",
        "Sisters": "clarinet 5.(65)3. > oboe 5.(65)3.",
        "Guard": "concert snare (11)1(11)1 + trumpet 5.5.8--",
        "FairyFly": "magic > harp 1358",
        "pickedDress": "cards + celesta 358--",
        "pickedAllDresses": "great church bell + violin 345-3'--",
        "transition": "hooves",
    },
)
