"""Beer Festival."""
import motifs
from slot_kit import Game

GAME = Game("Diziravazur", "Beer Festival", ("#fff1a8", "#e0a01a", "#6b3a04"), [motifs.donut], wild=motifs.donut, scatter=motifs.donut)
