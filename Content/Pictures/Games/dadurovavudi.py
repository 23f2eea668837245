"""Rocket Party."""
import motifs
from slot_kit import Game

GAME = Game(
    "DaduroVaVudi", "Rocket Party", ("#ffb0f0", "#8a3ae0", "#26105c"),
    [motifs.rocket, motifs.astronaut, motifs.ufo, motifs.planet, motifs.comet],
    wild=motifs.rocket, scatter=motifs.planet, scene=motifs.launch_site,
    rules=(("WildCard", "Stands for every symbol but the planet. Two on the middle reels bring respins: their reels stand still, and each further one adds a respin."),
           ("Scatter", "Three planets anywhere bring eight free spins, and all wins are doubled.")))
