"""Halos and Horns: heaven has the choir, hell has the accordion."""
from sound.description import Sound

SOUND = Sound(
    "Gb major",
    92,
    "gospel",
    "35-8-6|4--6..|35-8-9|7--5..",
    second="3'--2'-8|7--#5--|8--7-6|5--7..",
    harmony=("I6|IV|I6|V", "I6|IV|I6 V7|I", "vi|III7|IV|V7"),
    lead="organ",
    answer="voices",
    chords=("piano", "electric guitar"),
    bass="bass guitar",
    pad="choir",
    material="harp",
    bells="tubular bells",
    fanfare="brass",
    names={},
)
