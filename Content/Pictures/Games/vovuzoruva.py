"""Happy Farm."""
import motifs
from slot_kit import Game

GAME = Game(
    "VovuZoruva", "Happy Farm", ("#ffe27a", "#5cb02a", "#1c5410"),
    [motifs.sheep, motifs.cow, motifs.dog, motifs.pig, motifs.chicken],
    wild=motifs.cow, scatter=motifs.sheep, bonus=motifs.chicken, scene=motifs.farmyard)
