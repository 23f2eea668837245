"""Fields into which items fall: their cells, and the light over a line that wins."""
from draw import rounded


class Pictures(dict):
    """Of a game whose code names each frame, for its `pictures`."""

    def add(self, name, width, height, draw, *others):
        """The others repeat the picture."""
        self[name] = (width, height, draw)
        self.update(dict.fromkeys(others, name))


def cells(columns, rows, cell, left=0, top=0, colors=("#14488c", "#1c5ca8"), radius=14):
    return "".join(
        rounded(left + i * cell[0] + 3, top + j * cell[1] + 3, cell[0] - 6, cell[1] - 6, radius, colors[(i + j) % 2])
        for i in range(columns)
        for j in range(rows)
    )


def line(width, height, active=False):
    glow = (
        "".join(
            rounded(5 + i, 5 + i, width - 10 - 2 * i, height - 10 - 2 * i, 18, "none", "#fffbd0", 10 - 3 * i).replace(
                "/>", f' opacity="{0.3 + 0.3 * i}"/>'
            )
            for i in range(3)
        )
        if active
        else ""
    )
    return (
        rounded(5, 5, width - 10, height - 10, 18, "#ffe27a", "#ffd84a", 4).replace(
            "/>", f' fill-opacity="{0.32 if active else 0.12}"/>'
        )
        + glow
    )
