"""Vintage Sevens."""
import motifs
from slot_kit import Game

GAME = Game("VintageSevens", "Vintage Sevens", ("#ffe27a", "#c21a2a", "#3d040c"), [motifs.comet], wild=motifs.comet, scatter=motifs.comet)
