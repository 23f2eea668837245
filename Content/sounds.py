#!/usr/bin/env python3
"""Makes the sample game's sounds: button_click.wav. They are in the repository too; run this after a change here."""
import math
import os
import random
import struct
import wave

RATE = 44100


def ring(time, pitch, fade):
    return math.sin(math.tau * pitch * time) * math.exp(-time / fade)


def click(time):
    """The tick of a key, its dull body, and a little glass."""
    tick = random.uniform(-1, 1) * math.exp(-time / 0.0012)
    body = ring(time, 520 + 900 * math.exp(-time / 0.006), 0.014)
    glass = 0.5 * ring(time, 2637, 0.035) + 0.25 * ring(time, 5274, 0.018)
    return 0.35 * tick + 0.5 * body + 0.3 * glass


def write(name, sound, seconds):
    random.seed(7)  # the same bytes each time
    frames = bytearray()
    for i in range(int(seconds * RATE)):
        fade_out = min(1, (seconds - i / RATE) / 0.01)
        frames += struct.pack("<h", int(28000 * max(-1, min(1, sound(i / RATE) * fade_out))))
    with wave.open(os.path.join(os.path.dirname(os.path.abspath(__file__)), name), "wb") as file:
        file.setnchannels(1)
        file.setsampwidth(2)
        file.setframerate(RATE)
        file.writeframes(frames)


if __name__ == "__main__":
    write("button_click.wav", click, 0.14)
