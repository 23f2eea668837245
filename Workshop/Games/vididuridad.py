"""Sugar Street."""
from draw import rounded, shape
from motifs import curve, ellipse, sweets
from sheets import gradients
from slot_kit import Game


def tasting():
    """The shop, with a stand below each treat. The layout shows it 1.25 times as large."""

    def stand(x, y):
        return (
            rounded(x - 9, y, 18, 524 - y, 4, "url(#china)", sweets.DARK, 4)
            + shape(f"M{x - 34},530 Q{x},500 {x + 34},530 Z", "url(#china)", sweets.DARK, 4)
            + ellipse(x, y, 82, 15, "url(#china)", sweets.DARK, 4)
            + ellipse(x, y - 4, 66, 8, "#fff", opacity=0.8)
            + curve(
                f"M{x - 78},{y + 6} q13,15 26,5 q13,12 26,3 q13,12 26,3 q13,12 26,-1 q13,10 26,-3 q13,6 26,-10",
                "#ff8ac0",
                5,
            )
        )

    return (
        sweets.shop()
        + gradients(china=("#ffffff", "#ffe4f2", "#d8a4cc"))
        + '<g transform="translate(113.6 64) scale(0.8)">'
        + "".join(stand(238 + 165 * i, 464 if i % 2 else 384) for i in range(5))
        + "</g>"
    )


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
    "VididUridad",
    "Sugar Street",
    ("#ffc2e8", "#e8559f", "#7a1560"),
    [sweets.cupcake, sweets.donut, sweets.ice_cream, sweets.lollipop, sweets.sweet],
    wild=sweets.cupcake,
    scatter=sweets.lollipop,
    bonus=sweets.sweet,
    scene=sweets.street,
    backgrounds={"tasting": tasting},
    extra={"cookie": sweets.cookie, "cake": sweets.cake},
    files={f"bonus_item_{i + 1}.ccbi": treat(f"vididuridad/{name}.png") for i, name in enumerate(TREATS)},
    rules=(
        ("WildCard", "Stands for every symbol but the lollipop and the sweet."),
        ("Scatter", "Three lollipops anywhere bring eight free spins, and all wins are doubled."),
        (
            "Bonus",
            "Three sweets anywhere lead to the tasting: one treat on each level, and all that they give is added up.",
        ),
    ),
)
