"""Outback Bounce: a whistle hops over a drone that was here before anybody."""
from sound.description import Sound

SOUND = Sound(
    "D mixolydian",
    126,
    "outback",
    "5..58---|7..5....|4..47---|5.......",
    second="9--8.7..|8-5-....|7--5.4..|5-2-....",
    harmony=("I5*|I5*|VII*|I5*", "I5*|I5*|VII*|I5", "IV*|I5*|VII*|v*"),
    lead="whistle",
    answer="marimba",
    chords=("steel guitar", "kalimba"),
    bass="didgeridoo",
    material="bamboo",
    bells="kalimba",
    fanfare="harmonica",
    levels={"bass": 1},
    bonus_game={"groove": "prairie"},
    names={
        "Kangaroo": "kangaroo + marimba 1.5.8",
        "Low": "claves 1.1(11)",
        "Medium": "duck",
        "High": "wolf",
        "jump_in": "kangaroo",
        "jump_out": "kangaroo > spring",
        "reels": "whoosh + didgeridoo 1---",
        "sign": "wood 1.5",
        "wild": "eagle",
    },
)
