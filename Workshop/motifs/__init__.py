"""What games are about, by subject: `from motifs import people` for people.pirate and many more. Each is drawn in a box
of 130 × 130, the scenes behind the reels are 1136 × 640. ./show_motifs.py shows them all. Here is what most are made
of."""
import math


def faded(opacity):
    return f' opacity="{opacity}"' if opacity != 1 else ""


def scaled(scale, body):
    return f'<g transform="scale({scale})">{body}</g>'


def curve(path, color, width, opacity=1):
    return (
        f'<path d="{path}" fill="none" stroke="{color}" stroke-width="{width}" stroke-linecap="round"'
        f' stroke-linejoin="round"{faded(opacity)}/>'
    )


def circle(x, y, radius, fill, outline="none", line=0, opacity=1):
    return (
        f'<circle cx="{x}" cy="{y}" r="{radius:.4g}" fill="{fill}" stroke="{outline}"'
        f' stroke-width="{line}"{faded(opacity)}/>'
    )


def ellipse(x, y, rx, ry, fill, outline="none", line=0, opacity=1, turn=0):
    turned = f' transform="rotate({turn} {x} {y})"' if turn else ""
    return (
        f'<ellipse cx="{x:.4g}" cy="{y:.4g}" rx="{rx:.4g}" ry="{ry:.4g}" fill="{fill}" stroke="{outline}"'
        f' stroke-width="{line}"{faded(opacity)}{turned}/>'
    )


def mirrored(body):
    return f'<g transform="translate(130 0) scale(-1 1)">{body}</g>'


def both(body):
    """What a face has at both sides."""
    return body + mirrored(body)


def shine(x, y, rx, ry, turn=-30):
    return (
        f'<ellipse cx="{x}" cy="{y}" rx="{rx}" ry="{ry}" fill="#fff" opacity="0.75"'
        f' transform="rotate({turn} {x} {y})"/>'
    )


def eyes(*places, radius=6):
    return "".join(
        f'<circle cx="{x}" cy="{y}" r="{radius}" fill="#14101c"/><circle cx="{x + 2}" cy="{y - 2}"'
        f' r="{radius * 0.35:.1f}" fill="#fff"/>'
        for x, y in places
    )


def on_circle(x, y, radius, angle, digits=1):
    """The place "x,y" on a circle around another one, for a path. With two radii it is an ellipse."""
    across, down = radius if isinstance(radius, tuple) else (radius, radius)
    return f"{x + across * math.cos(angle):.{digits}f},{y + down * math.sin(angle):.{digits}f}"


def around(x, y, radius, count, start=0):
    """So many places on a circle, or with two radii on an ellipse, the first one at the angle `start`."""
    across, down = radius if isinstance(radius, tuple) else (radius, radius)
    angles = [math.tau * i / count + start for i in range(count)]
    return [(x + across * math.cos(angle), y + down * math.sin(angle)) for angle in angles]


def sunbeams(x, y, reach, count, wide=0.2, turn=0, color="#ffe27a", opacity=0.5, digits=0):
    """Light from a place to all sides, `reach` far as a circle's radius. With a `turn` of 1 each beam is where the next
    one was, so that a film which ends there can begin anew."""
    return "".join(
        f'<path d="M{x},{y} L{on_circle(x, y, reach, angle, digits)} L{on_circle(x, y, reach, angle + wide, digits)} Z"'
        f' fill="{color}"{faded(opacity)}/>'
        for angle in (math.tau * (i + turn) / count for i in range(count))
    )
