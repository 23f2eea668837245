"""Starlight."""
import draw_lobby
from slot_kit import Game

GAME = Game("DazurevUdu", "Starlight", ("#b8a8ff", "#6a4cff", "#0c0640"), [draw_lobby.starlight], wild=draw_lobby.starlight, scatter=draw_lobby.starlight)
