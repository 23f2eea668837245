"""Rocket Night."""
import motifs
from slot_kit import Game

GAME = Game("RavaRavo", "Rocket Night", ("#ffb36b", "#c2342a", "#2a0c3d"), [motifs.rocket], wild=motifs.rocket, scatter=motifs.rocket)
