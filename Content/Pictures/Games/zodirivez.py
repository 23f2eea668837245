"""Candy Pop."""
import draw_lobby
from slot_kit import Game

GAME = Game("ZodirIvez", "Candy Pop", ("#ffd0f0", "#e04aa8", "#4c0a6b"), [draw_lobby.candy], wild=draw_lobby.candy, scatter=draw_lobby.candy)
