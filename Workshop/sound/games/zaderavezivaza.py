"""Rainbow's End: a reel for whoever runs after the pot of gold."""
from sound.description import Sound

SOUND = Sound(
    "A mixolydian",
    112,
    "reel",
    "3-158-53|7-542-..|4-686-54|5-7-2-..",
    second="5-7(89)7-5-|4-6-8-..|3-5(67)8-5-|7-2'-7-..",
    harmony=("I|VII|IV|v", "I|VII|IV|I", "v|IV|I|VII"),
    lead="fiddle",
    answer="accordion",
    chords=("guitar", "harp"),
    material="gold",
    bells="harp",
    fanfare="tin whistle",
    bonus_game={"key": "A dorian", "harmony": ("i|VII|IV|v", "i|VII|IV|i", "v|IV|i|VII")},
    names={
        "Leprechaun_Win": "tin whistle 8(78)5.3.1-- + coins",
        "Detective_Win": "bassoon 1.3.#4.5--",
        "Woman_Win": "harp 13583'-- + fiddle 5--8--",
        "Choose_Leprechaun": "accordion 1.5.8--",
        "Click_Rainbow1": "harp 123568--",
        "Multiplier_Fly": "whoosh + tin whistle (12)(35)8--",
        "Multiplier_Hit": "bell + gold 8",
    },
)
