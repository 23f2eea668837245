"""Lone Star Skies: a pedal steel, and a waltz as wide as the land below the planes."""
from sound.description import Sound

SOUND = Sound(
    "E major",
    126,
    "country waltz",
    "3---8-|7-5---|4---9-|8--7--",
    second="8---6-|5-3---|6---4-|5-----",
    harmony=("I|iii|ii|V7sus V7", "I|iii|ii V7|I", "vi|I|IV|V7"),
    lead="pedal steel",
    answer="fiddle",
    chords=("steel guitar", "piano"),
    bass="bass guitar",
    material="gut",
    bells="vibraphone",
    fanfare="fiddle",
    hall=1.6,
    names={
        "RuziRudazEza": "cash register > pedal steel 1-5--",
        "BlondeGirl": "fiddle 5(67)8--",
        "Derrick": "machine",
        "Longhorn": "cow",
        "Boot": "steps",
        "FlySnd": "plane",
        "ItemLost": "pedal steel 3-1--",
        "ItemWin": "cash register",
        "NextStage": "car",
    },
)
