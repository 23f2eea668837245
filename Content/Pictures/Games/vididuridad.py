"""Sugar Street."""
import motifs
from slot_kit import Game

def treat(frame):
    """An item of the tasting."""
    return f"""# A treat; written by draw_games.py.
Node
  size 150 150
  timeline show
    duration 0.6
  timeline selected
    duration 4.5
  timeline notselected
    duration 0.5
  Sprite
    frame {frame}
    position 75 75
    scale 1.15
    in show
      scale
        0 0
        0.6 1.15 backOut 2
    in selected
      scale
        0 1.15
        0.4 1.5 sineOut
        0.8 0.9 sineInOut
        1.6 0.9
      opacity
        0 255
        0.8 255
        1.6 70
    in notselected
      opacity
        0 255
        0.5 110
end
"""


TREATS = [f"VididUridadIcon{i}" for i in range(5, 10)] + ["cookie", "cake"]
GAME = Game(
    "VididUridad", "Sugar Street", ("#ffc2e8", "#e8559f", "#7a1560"),
    [motifs.cupcake, motifs.donut, motifs.ice_cream, motifs.lollipop, motifs.sweet],
    wild=motifs.cupcake, scatter=motifs.lollipop, bonus=motifs.sweet, scene=motifs.street,
    extra={"cookie": motifs.cookie, "cake": motifs.cake},
    files={f"bonus_item_{i + 1}.ccbi": treat(f"vididuridad/{name}.png") for i, name in enumerate(TREATS)},
    rules=(("WildCard", "Stands for every symbol but the lollipop and the sweet."),
           ("Scatter", "Three lollipops anywhere bring eight free spins, and all wins are doubled."),
           ("Bonus", "Three sweets anywhere lead to the tasting: one treat on each level, and all that they give is added up.")))
