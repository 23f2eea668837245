"""Wheel of Sevens: a big band, and the wheel is its drummer."""
from sound.description import Sound

SOUND = Sound(
    "Ab major",
    160,
    "big band",
    ".3.5-3.6|-5.3....|.4.6-4.8|-7.5....",
    second="8-.6..8.|6-.#4..6.|5-.3..5.|4-.2....",
    harmony=("I6|VI7|ii7|V7", "I6|VI7|ii7 V7|I6", "IV6|#ivo7|I6|V7"),
    lead="brass",
    answer="alto saxophone",
    chords=("piano", "jazz guitar"),
    material="silver",
    bells="vibraphone",
    fanfare="brass",
    bonus_game={"groove": "lounge"},
    names={
        "icon_1": "piano 1.5",
        "icon_2": "piano 1.35",
        "icon_3": "piano 1.358",
        "icon_4": "tenor saxophone 5-1--",
        "icon_5": "trombone 1-5--",
        "icon_6": "brass 5.8.3'--",
        "icon_7": "wheel",
        "icon_8": "vibraphone 5",
        "icon_9": "vibraphone 58",
        "icon_10": "vibraphone 583'",
        "WheelStopSnd": "wheel",
        "WheelWinSnd": "brass 1.3.5-8--",
        "WheelLooseSnd": "trombone 3-2-1--",
        "WheelStartSnd": "snare (11)(11)(11)1 + whoosh",
    },
)
