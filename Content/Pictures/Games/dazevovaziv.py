"""All American."""
import motifs
from slot_kit import Game

GAME = Game("DazEvovaziv", "All American", ("#ffffff", "#d02a3c", "#14286b"), [motifs.comet], wild=motifs.comet, scatter=motifs.comet)
