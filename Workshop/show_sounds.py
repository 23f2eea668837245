#!/usr/bin/python3
"""Shows what the games sound like: a page for the browser with a row for each game. A click plays a sound; beside it
are its waveform and its spectrogram, from 40 Hz to 16 kHz.

    ./show_sounds.py FOLDER [GAME ...]    writes index.html there, and a picture for each game, GAME.png
"""
import glob
import html
import os
import struct
import sys
import zlib

HERE = os.path.dirname(os.path.abspath(__file__))
import numpy as np
from sound import names, opus
from sheets import CONTENT
from sound.waves import RATE, loudest, loudness, peak

HEIGHT = 64  # of a waveform, and of a spectrogram
NIGHT, DUSK, FIRE, SNOW = (np.array(color) for color in ((12, 8, 30), (90, 20, 110), (250, 130, 30), (255, 255, 220)))


def png(pixels):
    height, width, _ = pixels.shape
    rows = b"".join(b"\0" + row.tobytes() for row in pixels.astype(np.uint8))

    def chunk(name, data):
        return struct.pack(">I", len(data)) + name + data + struct.pack(">I", zlib.crc32(name + data))

    header = struct.pack(">IIBBBBB", width, height, 8, 2, 0, 0, 0)
    return b"\x89PNG\r\n\x1a\n" + chunk(b"IHDR", header) + chunk(b"IDAT", zlib.compress(rows)) + chunk(b"IEND", b"")


def picture(sound, width):
    """The waveform above the spectrogram."""
    mono = sound.mean(0)
    places = np.linspace(0, len(mono), width + 1).astype(int)
    high = np.array([np.abs(mono[a : max(b, a + 1)]).max() for a, b in zip(places, places[1:])])
    rows = np.abs(np.arange(HEIGHT) - HEIGHT / 2 + 0.5)[:, None]
    wave = np.where((rows < np.maximum(high * HEIGHT / 2, 0.6))[..., None], (120, 220, 255), NIGHT)
    window = 4096
    padded = np.pad(mono, (window // 2, window))
    frames = np.stack([padded[a : a + window] * np.hanning(window) for a in places[:-1]])
    energy = np.abs(np.fft.rfft(frames)) / window * 4
    pitches = np.geomspace(40, 16000, HEIGHT + 1) * window / RATE
    bands = [energy[:, int(a) : max(int(b), int(a) + 1)].max(1) for a, b in zip(pitches, pitches[1:])]
    level = np.clip((20 * np.log10(np.array(bands[::-1]) + 1e-6) + 75) / 60, 0, 1)[..., None]
    colors = np.where(level < 0.5, NIGHT + 2 * level * (DUSK - NIGHT), DUSK + (2 * level - 1) * (FIRE - DUSK))
    colors = np.where(level > 0.85, FIRE + (level - 0.85) / 0.15 * (SNOW - FIRE), colors)
    return np.vstack([wave, colors])


def row_of(zone, files, folder):
    """The game's part of the page. Its picture has the tunes in the first lines, and then the effects by name."""
    tunes, effects, cells = [], [], []
    for file in files:
        name = os.path.basename(file)[len(zone) + 1 : -4]
        sound = opus.read(file)
        is_tune = name.startswith("tune")
        seconds = sound.shape[1] / RATE
        pixels = picture(sound, 1200 if is_tune else max(24, int(110 * seconds)))
        (tunes if is_tune else effects).append(pixels)
        with open(f"{folder}/{zone}_{name}.png", "wb") as image:
            image.write(png(pixels))
        level = loudness(sound) if is_tune else loudest(sound)
        cells.append(
            f'<figure onclick="play(\'{html.escape(os.path.relpath(file, folder))}\')"><img src="{zone}_{name}.png">'
            f"<figcaption>{name}<br>{seconds:.1f} s, {level:.0f} LUFS, {peak(sound):.0f} dB</figcaption></figure>"
        )
    lines, line = [*tunes], []
    for pixels in effects + [None]:
        if pixels is None or sum(one.shape[1] + 6 for one in line) + pixels.shape[1] > 1200:
            lines.append(np.hstack([part for one in line for part in (one, np.full((2 * HEIGHT, 6, 3), 255))]))
            line = []
        line.append(pixels)
    sheet = np.vstack(
        [
            np.pad(one[:, :1200], ((0, 6), (0, 1200 - min(1200, one.shape[1])), (0, 0)), constant_values=255)
            for one in lines
        ]
    )
    with open(f"{folder}/{zone}.png", "wb") as image:
        image.write(png(sheet))
    title = names.game_of(zone).title
    return f"<h2>{html.escape(title)} <small>{zone}</small></h2><section>{''.join(cells)}</section>"


PAGE = """<!DOCTYPE html><meta charset="utf-8"><title>What the games sound like</title>
<style>body{{background:#0c081e;color:#eee;font:13px sans-serif}}section{{display:flex;flex-wrap:wrap;gap:8px}}
figure{{margin:0;cursor:pointer}}figure:hover{{outline:2px solid #7cf}}img{{display:block}}small{{color:#99a}}</style>
<script>let now;function play(file){{if(now)now.pause();if(now&&now.file==file){{now=0;return}}now=new Audio(file);
now.file=file;now.loop=/_(tune|reels|counting)/.test(file);now.play()}}</script>
{rows}
"""

if __name__ == "__main__":
    if len(sys.argv) < 2:
        sys.exit(__doc__)
    _folder, *_zones = sys.argv[1:]
    os.makedirs(_folder, exist_ok=True)
    _zones = _zones or sorted(os.path.basename(file)[:-3] for file in glob.glob(f"{HERE}/sound/games/*.py"))
    _rows = []
    for _zone in _zones:
        if _files := sorted(glob.glob(f"{CONTENT}/Games/{_zone}/{_zone}_*.ogg")):
            _rows.append(row_of(_zone, _files, _folder))
    with open(f"{_folder}/index.html", "w") as _page:
        _page.write(PAGE.format(rows="\n".join(_rows)))
