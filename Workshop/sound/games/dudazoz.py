"""Hero of Sparta: a horn before the phalanx, and a lyre behind it."""
from sound.description import Sound

SOUND = Sound(
    "D phrygian",
    96,
    "legion",
    "1---5---|4-3-2-..|1---6-5-|5-----..",
    second="6-8-3'-8-|7-5-4-..|5-7-8-7-|6-4-2-..",
    harmony=("i5|II|VI|III", "i5|II|vii|i", "VI|vii|i|II"),
    lead="horn",
    answer="harp",
    chords=("harp", "strings"),
    pad="choir",
    material="brass",
    bells="harp",
    fanfare="brass",
    bonus_game={"groove": "serenade"},
    names={
        "Zeus": "thunder + horn 1--5--",
        "Posidon": "waves + horn 5--1--",
        "Soldier": "sword > drums",
        "Girl": "harp 135(87)5--",
        "Expanding_Wild": "lightning > brass 158--",
        "Frozen_Wild": "sword + ice",
        "Going_Crazy-01": "drums + tremolo strings 1-2-3-4-5--",
        "wild2": "brass 5 + harp 58--",
    },
)
