"""What a game's description says of its sounds. README.md tells how to write one."""
from dataclasses import KW_ONLY, dataclass, field


@dataclass(frozen=True)
class Sound:
    key: str  # as in "D minor"; theory.py has the modes
    tempo: int  # beats a minute
    groove: str  # see grooves.py
    motif: str  # one, two or four bars, see read() in theory.py
    _: KW_ONLY
    lead: str  # instruments, see instruments.py
    answer: str  # has the tune in the middle, and says something between its words
    chords: str | tuple  # a second one joins later
    bass: str = "upright bass"
    pad: str | None = None  # holds the chords from the middle on
    second: str | None = None  # the bars in the middle; else the motif upside down
    harmony: tuple | None = None  # chords for four bars: of the motif, of its end, and of the middle
    drums: dict = field(default_factory=dict)  # patterns beside those of the groove, or None for one that it leaves out
    levels: dict = field(default_factory=dict)  # decibels more or less, for "lead", "answer", "chords", "bass" …
    hall: float = 1.2  # seconds that it rings

    # ---- Other tunes: what changes in them. None is one that the game does without.
    free_rounds: dict = field(default_factory=dict)
    bonus_game: dict = field(default_factory=dict)

    # ---- Effects
    material: str = "wood"  # what the reels and buttons are made of, see effects.py
    bells: str | None = None  # the instrument of scatters and counting; else one that suits the material
    fanfare: str | None = None  # that of large wins; else the lead
    moments: dict = field(default_factory=dict)  # in place of the usual ones, see effects.py
    # Sounds by the last part of their names in the game: {"Zeus": "thunder", "Soldier": "horn 1 5--"}
    names: dict = field(default_factory=dict)
