"""Zodiac Wheel."""
import draw_lobby
from slot_kit import Game

GAME = Game("Dadado", "Zodiac Wheel", ("#a8c8ff", "#1c2fa8", "#080c3d"), [draw_lobby.zodiac], wild=draw_lobby.zodiac, scatter=draw_lobby.zodiac)
