"""Panda Garden: a fiddle in the bamboo, chewing."""
from sound.description import Sound

SOUND = Sound(
    "F# pentatonic",
    96,
    "bamboo",
    "1--(23)5-3-|6-----5.|3--(56)8-6-|5---2-..",
    second="6.8.9.8.|8-6-3-..|5.6.8.6.|2'-----..",
    harmony=("I|vi|I6|V5", "I|vi|ii*|I", "ii|vi|I6|V5"),
    lead="erhu",
    answer="pipa",
    chords=("harp", "marimba"),
    pad="pan pipes",
    material="bamboo",
    bells="koto",
    fanfare="erhu",
    levels={"answer": -3},
    names={
        "Panda": "bite + erhu 1-(23)5--",
        "wild": "bamboo 1.3.5.8.",
        "High": "tiger + pipa 158--",
        "Medium": "splash + pipa 5-8--",
        "Low": "bamboo 1.5. + pipa 3--",
        "Multiplier": "gong + pipa 1358--",
    },
)
