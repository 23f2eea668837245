"""Fairy Bingo: a music box that drops its notes like balls."""
from sound.description import Sound

SOUND = Sound(
    "Db major",
    116,
    "music box",
    "8.7.5.|3-4-5-|6.5.4.|2-....",
    second="4-6-8-|7---5-|3-5-8-|9--...",
    harmony=("I|iii|IV|V", "I|iii|ii V7|I", "IV|iii|I|V7"),
    lead="music box",
    answer="recorder",
    chords=("pizzicato", "harp"),
    pad="halo",
    material="toy",
    fanfare="celesta",
    bonus_game={"groove": "waltz", "tempo": 132},
    names={
        "bingo": "great music box 8.7.5.8-- > harp 1358",
        "sfx_pop": "soft cork",
        "activatedline": "music box 13583'--",
        "bonus_fire": "magic",
        "scatter_fire": "magic + harp 58--",
        "bonus_gameover": "recorder 5-4-2-1--",
    },
)
