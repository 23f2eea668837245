"""Wonderland."""
import draw_lobby
from slot_kit import Game

GAME = Game("Wonderland", "Wonderland", ("#c8ffe8", "#0f8a8c", "#04343d"), [draw_lobby.wonderland], wild=draw_lobby.wonderland, scatter=draw_lobby.wonderland)
