"""Birds that hatch from eggs, for games that have some of them: a game gives each its colours and its hat."""
import math

from draw import shape
from sheets import gradients

INK = "#3a2008"

# ---- They stand on the origin, some 90 high, and y grows downwards

FACES = {
    "open": (
        14,
        16,
        (
            '<circle cx="{x}" cy="-56" r="12" fill="#fff" stroke="#3a2008" stroke-width="3"/><circle cx="{look}"'
            ' cy="-55" r="5.5" fill="#1d0f0a"/><circle cx="{glint}" cy="-58" r="2" fill="#fff"/>'
        ),
    ),
    "shut": (
        14,
        14,
        (
            '<path d="M{left},-56 Q{x},-48 {right},-56" fill="none" stroke="#3a2008" stroke-width="4.5"'
            ' stroke-linecap="round"/>'
        ),
    ),
    "glad": (
        14,
        14,
        (
            '<path d="M{left},-52 Q{x},-66 {right},-52" fill="none" stroke="#3a2008" stroke-width="4.5"'
            ' stroke-linecap="round"/>'
        ),
    ),
}


LASHES = (
    '<path d="M-27,-62 L-33,-67 M-24,-66 L-28,-73 M27,-62 L33,-67 M24,-66 L28,-73" stroke="#3a2008"'
    ' stroke-width="3" stroke-linecap="round"/>'
)


def at(x, y, scale, body, turn=0):
    """With its own origin at the place."""
    return f'<g transform="translate({x} {y}) rotate({turn}) scale({scale})">{body}</g>'


def eyes(kind, look=2):
    drawn = FACES[kind][2]
    return "".join(drawn.format(x=x, look=x + look, glint=x + look + 2, left=x - 10, right=x + 10) for x in (-14, 14))


def wing(side, angle, fill):
    """Hangs at 0 degrees, and is spread at 90."""
    return (
        f'<g transform="scale({side} 1) translate(37 -44) rotate({-angle})">'
        + shape("M-4,-8 Q16,-10 20,8 Q23,30 10,40 Q4,36 2,30 Q-4,30 -5,20 Q-12,4 -4,-8 Z", fill, INK, 3.5)
        + '<path d="M9,10 Q12,22 7,32" fill="none" stroke="#3a2008" stroke-width="2.5" opacity="0.5"/></g>'
    )


def beak(opened):
    if opened:
        return shape("M-11,-41 Q0,-30 11,-41 Q9,-22 0,-21 Q-9,-22 -11,-41 Z", "#a81c2c", INK, 3) + shape(
            "M-14,-42 Q0,-56 14,-42 Q0,-34 -14,-42 Z", "url(#rezBill)", INK, 3.5
        )
    return (
        shape("M-13,-42 Q0,-54 13,-42 Q8,-30 0,-28 Q-8,-30 -13,-42 Z", "url(#rezBill)", INK, 3.5)
        + '<path d="M-11,-41 Q0,-37 11,-41" fill="none" stroke="#3a2008" stroke-width="2.5"/>'
    )


FEET = "".join(
    f'<path d="M{x},-8 V-3 M{x - 9},-2 Q{x},-8 {x + 9},-2" fill="none" stroke="#3a2008" stroke-width="8"'
    f' stroke-linecap="round"/><path d="M{x},-8 V-3 M{x - 9},-2 Q{x},-8 {x + 9},-2" fill="none" stroke="#ffa52e"'
    ' stroke-width="4" stroke-linecap="round"/>'
    for x in (-13, 13)
)


def bird(
    name,
    colors,
    wings,
    hat="",
    front="",
    brows="",
    width=1.0,
    belly="#fff7e0",
    lift=0,
    squash=1.0,
    flap=0,
    face="open",
    opened=False,
    look=2,
    wingless=False,
):
    """`hat` is drawn over the head, `front` over the breast."""
    body = "M0,-88 C30,-88 40,-66 42,-42 C46,-14 28,-5 0,-5 C-28,-5 -46,-14 -42,-42 C-40,-66 -30,-88 0,-88 Z"
    drawn = (
        shape(body, f"url(#rez{name})", INK, 4)
        + f'<ellipse cx="0" cy="-24" rx="25" ry="16" fill="{belly}" opacity="0.85"/><ellipse cx="-17" cy="-76" rx="9"'
        ' ry="5" fill="#fff" opacity="0.6" transform="rotate(-35 -17 -76)"/><ellipse cx="-29" cy="-42" rx="7"'
        ' ry="4.5" fill="#ff5a6e" opacity="0.45"/><ellipse cx="29" cy="-42" rx="7" ry="4.5" fill="#ff5a6e"'
        ' opacity="0.45"/>'
    )
    sides = "" if wingless else "".join(wing(side, flap, f"url(#rezWing{name})") for side in (-1, 1))
    whole = sides + drawn + front + eyes(face, look) + brows + beak(opened) + hat
    return (
        gradients(**{f"rez{name}": colors, f"rezWing{name}": wings}, rezBill=("#fff07a", "#ffb01e", "#d9660a"))
        + f'<g transform="translate(0 {-lift})"><g transform="scale({width / squash ** 0.5:.3f} {squash})">{FEET}'
        f"{whole}</g></g>"
    )


# ---- Their frames


def standing(draw, anchor, half_width, height):
    """A picture for a bird that stands on the anchor, a part of the picture's size."""
    width, height = math.ceil(half_width / min(anchor[0], 1 - anchor[0])), math.ceil(height / (1 - anchor[1]))
    return (
        width,
        height,
        lambda: f'<g transform="translate({width * anchor[0]:.1f} {height * (1 - anchor[1]):.1f})">{draw()}</g>',
    )


def frames(name, poses, make, first=0):
    """A number among the poses stands for that earlier frame."""
    return {
        name.format(first + at): name.format(first + pose) if isinstance(pose, int) else make(pose)
        for at, pose in poses.items()
    }


def filled(poses, count):
    """For animations that leave out what is missing."""
    drawn = [at for at, pose in sorted(poses.items()) if not isinstance(pose, int)]
    return poses | {i: max(at for at in drawn if at < i) for i in range(count) if i not in poses}
