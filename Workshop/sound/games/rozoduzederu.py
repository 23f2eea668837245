"""Dwarf Mine: one sings, six strike, and nobody is tall enough to see the end of the tunnel."""
from sound.description import Sound

SOUND = Sound(
    "D dorian",
    104,
    "pickaxes",
    "1-3-5--3|4-2-....|1-4-6--5|5-2-....",
    second="8--75-..|6--54-..|7--64-..|5---....",
    harmony=("i|VII|IV|v", "i|VII|IV|i", "i|IV|VII|v"),
    lead="bassoon",
    answer="accordion",
    chords=("guitar", "mandolin"),
    bass="tuba",
    pad="choir",
    material="iron",
    bells="glockenspiel",
    fanfare="trombone",
    bonus_game={"groove": "skipping"},
    names={
        "Arty": "clarinet 1.(35)8--",
        "Looky": "flute 5-8.8--",
        "Nappy": "bassoon 5--3--1---",
        "Wisy": "oboe 1-3-5--",
        "Yummy": "bite > tuba 1.5.",
        "Wild": "explosion > coins",
        "cell_appear": "soft digging",
        "cell_match": "hammer + glockenspiel 58--",
        "choose_cell": "soft iron 5",
        "cell_open": "digging > glockenspiel 158--",
    },
)
