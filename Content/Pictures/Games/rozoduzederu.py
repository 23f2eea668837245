"""Dwarf Mine."""
import motifs
from slot_kit import Game

GAME = Game("RozoduZederu", "Dwarf Mine", ("#ffe0a0", "#8a6a3c", "#2c1a0c"), [motifs.cookie], wild=motifs.cookie, scatter=motifs.cookie)
