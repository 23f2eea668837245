"""Eternal Nile: an oboe winds through the reeds like the river itself."""
from sound.description import Sound

SOUND = Sound(
    "E hijaz",
    96,
    "caravan",
    "5--(65)3-4-|6---4-..|3--(43)1-2-|4---2--.",
    second="8-7-8(98)7-|6-4-....|6-5-6(76)5-|4---2-..",
    harmony=("I|II|I|vii", "I|II|I|I", "iv|II|iv|vii"),
    lead="oboe",
    answer="oud",
    chords=("harp", "dulcimer"),
    pad="slow strings",
    material="stone",
    bells="dulcimer",
    fanfare="horn",
    bonus_game={"groove": "hand drums"},
    names={
        "high": "gong + oboe 5(65)3-1--",
        "shoot_ball": "whoosh + stone 5",
        "closing_gaps": "stone 1.3.5",
        "balls_entering": "wheel",
        "extra_ball_win": "frog > dulcimer 158--",
    },
)
