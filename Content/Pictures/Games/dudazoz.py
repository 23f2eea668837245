"""Hero of Sparta."""
import motifs
from slot_kit import Game

GAME = Game("Dudazoz", "Hero of Sparta", ("#ffd9a0", "#b0442a", "#3d1208"), [motifs.comet], wild=motifs.comet, scatter=motifs.comet)
