"""Temple of Masks: wooden feet in the jungle, and a whistle made of clay."""
from sound.description import Sound

SOUND = Sound(
    "Bb dorian",
    100,
    "jungle",
    "5.35.47.|8.6.4...|4.24.36.|5---....",
    second="8---7-5-|6-----..|7---6-4-|5-----..",
    harmony=("i7|IV|VIImaj7|v7", "i7|IV|VIImaj7|i", "III6|IV|VIImaj7|v7"),
    lead="marimba",
    answer="ocarina",
    chords=("guitar", "kalimba"),
    pad="pan pipes",
    material="stone",
    bells="kalimba",
    fanfare="ocarina",
    bonus_game={"groove": "bamboo"},
    names={
        "Lightning": "lightning + flame",
        "Wild": "flame + marimba 158--",
        "WinSound1": "soft ocarina 5-8--",
        "WinSound2": "soft marimba 1.5.",
        "BonusCatch": "stone 1 + gong",
        "door_open": "earthquake",
        "door_close": "earthquake > stone 1",
        "rocks_fall": "earthquake + stone 5.3.1.",
        "game_over_pick": "stone 1 > ocarina 5-3-1--",
        "award_fly": "fire + ocarina 1358--",
    },
)
