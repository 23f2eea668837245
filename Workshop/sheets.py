"""Renders pictures and packs them on sheets. Each is rendered alone, and kept by what it is drawn from, so a change of
one picture costs a second. Drawing the same again leaves the same files. What it needs is installed where it is
missing."""
import base64
import contextlib
import functools
import hashlib
import os
import re
import shutil
import subprocess
import threading
import time
from concurrent.futures import ThreadPoolExecutor

HERE = os.path.dirname(os.path.abspath(__file__))
CONTENT = os.path.join(os.path.dirname(HERE), "Content")
DRAWN = os.path.join(CONTENT, "Pictures")  # where pictures go, and their names count from
KEPT = os.path.join(os.environ.get("XDG_CACHE_HOME") or os.path.expanduser("~/.cache"), "casino_pictures")
GAP = 2
HIGHEST = 2048  # of a sheet: some phones load no larger picture


# ---- What every picture can use


def gradient(name, *colors, radial=False):
    kind, place = ("radial", 'cx="0.4" cy="0.3" r="0.75"') if radial else ("linear", 'x1="0" y1="0" x2="0" y2="1"')
    stops = "".join(f'<stop offset="{i / (len(colors) - 1)}" stop-color="{c}"/>' for i, c in enumerate(colors))
    return f'<{kind}Gradient id="{name}" {place}>{stops}</{kind}Gradient>'


def gradients(**colors):
    """Their names are those of the picture, or of the part that at() puts into it."""
    return "".join(gradient(name, *stops) for name, stops in colors.items())


DEFINITIONS = (
    "<defs>"
    + "".join(
        [
            gradient("gold", "#fff6c0", "#ffd84a", "#f0a21a", "#b96a08", "#ffd155"),
            gradient("darkGold", "#ffcf4d", "#a9650d", "#5d3204"),
            gradient("red", "#ff7b6b", "#ed1c24", "#8f0010"),
            gradient("redBall", "#ff9a8c", "#e3141e", "#7b0010", radial=True),
            gradient("green", "#c8ff7a", "#35b51f", "#0c6a12"),
            gradient("greenBall", "#dcffa0", "#3fc025", "#0a5c10", radial=True),
            gradient("yellowBall", "#fffbc2", "#ffe12e", "#e08e00", radial=True),
            gradient("purpleBall", "#e9b3ff", "#9b34e0", "#43067a", radial=True),
            gradient("blue", "#d5fbff", "#43c8ff", "#0a5fd0"),
            gradient("dark", "#4a2a86", "#23104c", "#12072c"),
            gradient("panel", "#3a1a70", "#1b0b3d"),
            gradient("reel", "#b9a9d8", "#fffdf6", "#ffffff", "#fffdf6", "#b9a9d8"),
            gradient("bulbOn", "#ffffff", "#fff3a0", "#ffb21e", radial=True),
            gradient("bulbOff", "#c78a4a", "#7c4413", "#4a2406", radial=True),
            gradient("shine", "rgba(255,255,255,0.85)", "rgba(255,255,255,0.05)"),
            (
                '<radialGradient id="glow"><stop offset="0" stop-color="#fff" stop-opacity="0.95"/>'
                '<stop offset="0.35" stop-color="#ffe9a0" stop-opacity="0.45"/>'
                '<stop offset="1" stop-color="#ffd060" stop-opacity="0"/></radialGradient>'
            ),
            (
                '<filter id="shadow" x="-30%" y="-30%" width="160%" height="160%">'
                '<feGaussianBlur in="SourceAlpha" stdDeviation="3"/><feOffset dy="4"/>'
                '<feComponentTransfer result="dark"><feFuncA type="linear" slope="0.5"/></feComponentTransfer>'
                '<feMerge><feMergeNode in="dark"/><feMergeNode in="SourceGraphic"/></feMerge></filter>'
            ),
        ]
    )
    + "</defs>"
)


def alone(body):
    """With names of its own for the gradients, filters and clips that it defines, so that it can stand beside
    others."""
    names = set(re.findall(r'\bid="(\w+)"', body))
    if not names:
        return body
    ending = hashlib.sha256(body.encode()).hexdigest()[:8]
    return re.sub(
        r'(\bid="|url\(#|href="#)(\w+)(?=["\)])', lambda use: f"{use[0]}-{ending}" if use[2] in names else use[0], body
    )


def check(name, body):
    """A misspelt name would leave a hole, and of two things with one name the second would look like the first."""
    defined = {}
    for element, _, own in re.findall(r'(<(\w+)[^<>]*? id="([^"]+)"(?:[^<>]*/>|.*?</\2>))', DEFINITIONS + body, re.S):
        if defined.setdefault(own, element) != element:
            raise ValueError(f'{name}: two things are called "{own}"')
    if missing := set(re.findall(r"url\(#([^)]+)\)", body)) - set(defined):
        raise ValueError(f"{name}: nothing is called {', '.join(sorted(missing))}")


# ---- Rendering


@functools.cache
def prepared():
    """Answers the surroundings in which pictures are rendered: with our fonts, whatever the machine has."""
    if not shutil.which("rsvg-convert") or not shutil.which("pngquant"):
        subprocess.run([f"{HERE}/../cmake/install-packages"], check=True)
    os.makedirs(KEPT, exist_ok=True)
    for file in os.scandir(KEPT):
        with contextlib.suppress(FileNotFoundError):  # others draw, too
            if file.is_file() and file.stat().st_mtime < time.time() - 30 * 24 * 3600:
                os.remove(file)
    fonts = os.path.realpath(f"{CONTENT}/Fonts")
    sizes = sorted((font.name, font.stat().st_size) for font in os.scandir(fonts))
    settings = f"{KEPT}/{hashlib.sha256(fonts.encode()).hexdigest()}.conf"
    write(settings, f"<fontconfig><dir>{fonts}</dir><cachedir>{KEPT}/fonts</cachedir></fontconfig>".encode())
    return dict(os.environ, FONTCONFIG_FILE=settings), repr(sizes).encode()


def write(path, content):
    """At once, as others may be drawing the same."""
    with open(f"{path}.{os.getpid()}.{threading.get_ident()}", "wb") as file:
        file.write(content)
    os.replace(file.name, path)


def made(source, *command):
    """What the command makes of the source, or made of it once."""
    environment, fonts = prepared()
    path = f"{KEPT}/{hashlib.sha256(repr(command).encode() + fonts + source).hexdigest()}.png"
    if os.path.exists(path):
        os.utime(path)
    else:
        write(
            path,
            subprocess.run(
                ["nice", *command], input=source, stdout=subprocess.PIPE, check=True, env=environment
            ).stdout,
        )
    with open(path, "rb") as file:
        return file.read()


def rendered(name, width, height, body):
    check(name, body)
    return made(
        f'<svg xmlns="http://www.w3.org/2000/svg" width="{width}" height="{height}" '
        f'viewBox="0 0 {width} {height}">{DEFINITIONS}{body}</svg>'.encode(),
        "rsvg-convert",
        "--unlimited",
    )


def render(width, height, body, name):
    write(os.path.join(DRAWN, name), rendered(name, width, height, body))


def together(work, items):
    prepared()
    with ThreadPoolExecutor(os.cpu_count()) as workers:
        return list(workers.map(work, items))


def shrink(*pictures):
    """To a third: 256 colours are enough for the eye."""

    def shrink_one(picture):
        path = os.path.join(DRAWN, picture)
        with open(path, "rb") as file:
            source = file.read()
        write(path, made(source, "pngquant", "--speed", "1", "--strip", "-"))

    together(shrink_one, pictures)


# ---- Sheets


class Placed(str):
    """The name of another picture, which lies in a larger empty one with its middle at the place, from the left upper
    corner. So a film in which something only moves needs one picture."""

    def __new__(cls, name, place, size):
        self = super().__new__(cls, name)
        self.offset, self.size = (place[0] - size[0] / 2, size[1] / 2 - place[1]), size
        return self


def pack(pictures, sheet_width):
    """Shelves, the tallest pictures first, on as many sheets as it takes: for each the places by name, and its
    height."""
    sheets, x, y, shelf = [{}], GAP, GAP, 0
    heights = [0]
    for name, (width, height, _) in sorted(pictures.items(), key=lambda item: (-item[1][1], -item[1][0], item[0])):
        if x + width + GAP > sheet_width:
            x, y, shelf = GAP, y + shelf + GAP, 0
        if y + height + GAP > HIGHEST:
            sheets.append({})
            heights.append(0)
            x, y, shelf = GAP, GAP, 0
        sheets[-1][name] = (x, y)
        x, shelf = x + width + GAP, max(shelf, height)
        heights[-1] = y + shelf + GAP
    return list(zip(sheets, heights))


def sheet(name, pictures, width, repeated=None, pixels=1):
    """Answers the names of the files: what doesn't fit goes to further ones. The repeated frames are names for others.
    There are so many `pixels` for each point."""
    width = min(width, HIGHEST)
    if pixels != 1:
        pictures = {
            frame: (w * pixels, h * pixels, lambda draw=draw: f'<g transform="scale({pixels})">{draw()}</g>')
            for frame, (w, h, draw) in pictures.items()
        }
    content = dict(
        zip(pictures, together(lambda item: rendered(item[0], *item[1][:2], item[1][2]()), pictures.items()))
    )
    files = []
    for places, height in pack(pictures, width):
        files.append(f"{name}_{len(files) + 1}" if files else name)
        write_sheet(files[-1], width, height, places, pictures, content, repeated or {}, pixels)
    number = len(files) + 1
    while os.path.exists(old := os.path.join(DRAWN, f"{name}_{number}.plist")):
        os.remove(old)
        os.remove(old.replace(".plist", ".png"))
        number += 1
    return files


def write_sheet(file, width, height, places, pictures, content, repeated, pixels):
    body = "".join(
        f'<image x="{x}" y="{y}" width="{pictures[name][0]}" height="{pictures[name][1]}" '
        f'href="data:image/png;base64,{base64.b64encode(content[name]).decode()}"/>'
        for name, (x, y) in places.items()
    )
    render(width, height, body, f"{file}.png")
    places = places | {name: places[other] for name, other in repeated.items() if other in places}
    frames = ""
    for name, (x, y) in sorted(places.items()):
        other = repeated.get(name, name)
        w, h, _ = pictures[other]
        offset, source = (0, 0), (w, h)
        if isinstance(other, Placed):
            offset, source = ([value * pixels for value in pair] for pair in (other.offset, other.size))
        frames += f"""
\t\t<key>{name}</key>
\t\t<dict>
\t\t\t<key>frame</key><string>{{{{{x},{y}}},{{{w},{h}}}}}</string>
\t\t\t<key>offset</key><string>{{{offset[0]:g},{offset[1]:g}}}</string>
\t\t\t<key>rotated</key><false/>
\t\t\t<key>sourceSize</key><string>{{{source[0]},{source[1]}}}</string>
\t\t</dict>"""
    density = f"\n\t\t<key>pixelsPerPoint</key><string>{pixels}</string>" if pixels != 1 else ""
    write(
        os.path.join(DRAWN, f"{file}.plist"),
        f"""<?xml version="1.0" encoding="UTF-8"?>
<!DOCTYPE plist PUBLIC "-//Apple//DTD PLIST 1.0//EN" "http://www.apple.com/DTDs/PropertyList-1.0.dtd">
<plist version="1.0">
<dict>
\t<key>frames</key>
\t<dict>{frames}
\t</dict>
\t<key>metadata</key>
\t<dict>
\t\t<key>format</key><integer>2</integer>
\t\t<key>size</key><string>{{{width},{height}}}</string>{density}
\t\t<key>textureFileName</key><string>{os.path.basename(file)}.png</string>
\t</dict>
</dict>
</plist>
""".encode(),
    )


# ---- The sheets of a game's pack


def files_of(sheets, devices=""):
    """For the pack's descriptor: the devices that load each file, or none for all of them."""
    return {f"{os.path.basename(sheet)}.plist": devices for sheet in sheets}


def pack_sheet(file, pictures, width=2040, pixels=1):
    """Pictures may be names of others. Answers the names of the files."""
    drawn = {frame: picture for frame, picture in pictures.items() if not isinstance(picture, str)}
    repeated = {frame: other for frame, other in pictures.items() if isinstance(other, str)}
    files = sheet(file, drawn, width, repeated, pixels)
    shrink(*(f"{name}.png" for name in files))
    return files


def half(draw):
    return f'<g transform="scale(0.5)">{draw()}</g>'


def more_sheet(file, pictures, halved, pixels=1):
    """A sheet beside the game's own, which may come in half the size, too; answers its files for the descriptor."""
    pictures = {frame: picture for frame, picture in pictures.items() if picture}
    files = pack_sheet(file, pictures, pixels=pixels)
    if not halved:
        return files_of(files)
    smaller = {
        frame: (
            picture
            if isinstance(picture, str)
            else (picture[0] // 2, picture[1] // 2, lambda draw=picture[2]: half(draw))
        )
        for frame, picture in pictures.items()
    }
    smaller_files = pack_sheet(f"{file}_1x", smaller, 1020 * pixels, pixels)
    return files_of(files, "phone_2x tablet_2x") | files_of(smaller_files, "phone_1x tablet_1x")
