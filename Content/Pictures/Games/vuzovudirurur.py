"""Fluffies."""
import motifs
from slot_kit import Game

GAME = Game("RerareZoruvave", "Fluffies", ("#d9b8ff", "#7a4ae0", "#240f6b"), [motifs.chicken], wild=motifs.chicken, scatter=motifs.chicken)
