"""Triple Diamonds."""
import draw_lobby
from slot_kit import Game

GAME = Game("RavevU3Diamonds", "Triple Diamonds", ("#ffc2dc", "#b3125c", "#3d0224"), [draw_lobby.diamonds], wild=draw_lobby.diamonds, scatter=draw_lobby.diamonds)
