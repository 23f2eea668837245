"""Sun Temple: pan pipes on the highest step, just before the sun comes up."""
from sound.description import Sound

SOUND = Sound(
    "E minor pentatonic",
    104,
    "andes",
    "8-7-5(45)7.|5-4-3-..|7-5-4(34)5.|5---7-..",
    second="8-3'-8-7-|5-7-5-..|7-8-7-5-|4-----..",
    harmony=("i7|III|VII|v", "i7|III|VII|i", "VI|III|v|VII"),
    lead="pan pipes",
    answer="charango",
    chords=("guitar", "harp"),
    pad="choir",
    material="gold",
    bells="kalimba",
    fanfare="pan pipes",
    names={
        "red": "pan pipes 8-7-5-8--",
        "blue": "pan pipes 5-7-8--",
        "yellow": "charango 1-3-5--",
        "cherry": "bird + gold 58--",
        "WinScatterSnd": "pan pipes 5-7-8-- + drums",
        "Bonus_Win_icons": "gong + charango 1358--",
    },
)
