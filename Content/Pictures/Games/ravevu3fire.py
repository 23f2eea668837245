"""Triple Fire."""
import draw_lobby
from slot_kit import Game

GAME = Game("RavevU3Fire", "Triple Fire", ("#ffb36b", "#c01a1a", "#3d0206"), [draw_lobby.fire], wild=draw_lobby.fire, scatter=draw_lobby.fire)
