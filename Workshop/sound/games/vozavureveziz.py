"""Book of Hearts: a duduk sighs, and a harp turns the pages."""
from sound.description import Sound

SOUND = Sound(
    "F# harmonic",
    90,
    "serenade",
    "3---.(23)21|5---3-..|4---.(34)32|7,-----..",
    second="6---8---|b7---5-..|4---6---|5-----..",
    harmony=("i|III|iv|V", "i|III|iio V7|i", "VI|III|iv|V7"),
    lead="duduk",
    answer="viola",
    chords=("harp", "guitar"),
    pad="slow strings",
    drums={"low bongo": "x..o..x."},
    material="harp",
    bells="harp",
    fanfare="strings",
    hall=1.7,
    moments={"whoosh": "cards + harp 1358", "thud": "cards", "bang": "heart + harp 58"},
    bonus_game={"groove": "serenade", "tempo": 80},
    names={
        "Sweetheart": "harp 1358 > duduk 3'-8--",
        "Suitor": "cello 1--3(21)5--",
        "Cupid": "arrow + harp 58--",
        "Ring": "glockenspiel 5-8--",
        "Rose": "duduk 5-(65)3--",
        "WildCard": "heart > harp 1358--",
        "Cashback": "coins + harp 158--",
    },
)
