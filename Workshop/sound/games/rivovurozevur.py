"""Rhino Stampede: a riff for marimba that nothing stops."""
from sound.description import Sound

SOUND = Sound(
    "C dorian",
    124,
    "africa",
    "5.45.7.5|4.2.....|5.45.8.9|7.5.....",
    second="3'--8.9..|8-6-....|9--7.8..|7-5-....",
    harmony=("i7|VII|i|III", "i7|VII|i VII|i", "III|IV|VII|v"),
    lead="marimba",
    answer="trombone",
    chords=("muted guitar", "kalimba"),
    bass="bass guitar",
    material="drum",
    bells="kalimba",
    fanfare="horn",
    drums={"taiko drum": "X.....X. X..X..X."},
    bonus_game={"groove": "jungle"},
    names={
        "birds": "bird",
        "rhino": "rhino",
        "stampede": "stampede",
        "line_1": "bird",
        "line_2": "hyena",
        "line_3": "mouse",
        "line_4": "tiger",
        "line_5": "bassoon 1--8--",
        "line_6": "hooves",
        "line_7": "marimba 1.58",
        "line_8": "marimba 5.81'",
    },
)
