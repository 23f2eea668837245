#!/usr/bin/env python3
"""Draws the star game: its symbols, sharp and blurred, and the machine's front (starlight.png with its property list). As
draw.py, whose shapes it uses.
"""
import draw
from draw import sheet
from draw_lobby import at, starlight
from draw_zavevir import CELL, blurred, machine, reels, win_frame

SYMBOLS = {
    "Icon9": draw.seven, "Icon8": draw.bell, "Icon7": draw.diamond, "Icon6": draw.plum, "Icon5": draw.lemon,
    "Icon4": draw.cherries, "Icon3": draw.crown, "Icon2": draw.bar, "Icon1": lambda: at(65, 65, 0.85, draw.coin(130)),
    "WildCard": draw.wild, "Scatter": starlight,
}
PICTURES = {"starlight/machine.png": (856, 452, machine), "starlight/reels.png": (800, 400, reels)}
for _name, _draw in SYMBOLS.items():
    PICTURES[f"starlight/{_name}.png"] = (130, 130, _draw)
    PICTURES[f"starlight/blurred/{_name}.png"] = (130, 130, lambda draw=_draw: blurred(draw))
for _frame in range(4):
    PICTURES[f"starlight/frame/{_frame + 1:02}.png"] = (*CELL, lambda frame=_frame: win_frame(frame))


if __name__ == "__main__":
    sheet("starlight", PICTURES, 1700)
