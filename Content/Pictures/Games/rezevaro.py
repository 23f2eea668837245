"""Parachute Eggs."""
import motifs
from slot_kit import Game

GAME = Game("RezEvaro", "Parachute Eggs", ("#c8f0ff", "#3fa8e0", "#0c4a7a"), [motifs.chicken], wild=motifs.chicken, scatter=motifs.chicken)
