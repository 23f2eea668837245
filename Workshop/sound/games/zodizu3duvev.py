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
    answer="tenor saxophone",
    chords=("piano", "jazz guitar"),
    material="silver",
    bells="vibraphone",
    fanfare="brass",
    bonus_game={"groove": "lounge"},
    names={},
)
