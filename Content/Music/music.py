#!/usr/bin/env python3
"""Composes the background music: loops whose last notes ring on into their beginning. They are in the repository too;
run this after a change here. It needs python3-numpy and vorbis-tools.

    ./music.py [TUNE ...]
"""
import functools
import os
import re
import subprocess
import sys

import numpy as np

RATE = 44100
LOUDNESS = -24  # in decibels; the games' effects are above it
FOLDER = os.path.dirname(os.path.abspath(__file__))
SCALE = dict(zip("CDEFGAB", (0, 2, 4, 5, 7, 9, 11)))
CHORDS = {
    "": (0, 4, 7),
    "m": (0, 3, 7),
    "6": (0, 4, 7, 9),
    "m6": (0, 3, 7, 9),
    "7": (0, 4, 7, 10),
    "m7": (0, 3, 7, 10),
    "maj7": (0, 4, 7, 11),
    "7sus": (0, 5, 7, 10),
}


# ---- Instruments: the sound of a note that is held for so many seconds


def struck(partials, attack=0.003):
    """Partials by pitch, loudness and fading; deep notes ring longer."""

    @functools.cache
    def play(frequency, seconds):
        ringing = min((440 / frequency) ** 0.5, 2)
        time = np.arange(int(7 * RATE * ringing * max(fade for _, _, fade in partials))) / RATE
        return np.minimum(time / attack, 1) * sum(
            loudness * np.sin(2 * np.pi * frequency * pitch * time) * np.exp(-time / (fade * ringing))
            for pitch, loudness, fade in partials
        )

    return play


def held(partials, attack, release, voices=(0,), vibrato=0.0):
    """Partials by loudness; several voices are a little out of tune, by so many cents."""

    @functools.cache
    def play(frequency, seconds):
        time = np.arange(int((seconds + 4 * release) * RATE)) / RATE
        trembling = vibrato * np.minimum(time / 0.5, 1) * np.sin(2 * np.pi * 5.2 * time) / 5.2
        turns = [2 * np.pi * frequency * 2 ** (cents / 1200) * time + frequency * trembling + cents for cents in voices]
        envelope = np.minimum(time / attack, 1) ** 2 * np.exp(-np.maximum(time - seconds, 0) / release)
        return (
            envelope
            / len(voices)
            * sum(loudness * np.sin((number + 1) * turn) for turn in turns for number, loudness in enumerate(partials))
        )

    return play


def plucked(mellowness, fade):
    """A string that is pulled near its end."""
    return struck([(n, np.sin(0.6 * n) / n**mellowness / np.sin(0.6), fade / n**0.7) for n in range(1, 15)])


marimba = struck([(1, 1, 0.3), (3.93, 0.35, 0.09), (9.2, 0.14, 0.03)])
vibraphone = struck([(1, 1, 0.6), (4, 0.22, 0.3), (10, 0.07, 0.06)])
celesta = struck([(1, 1, 0.55), (2, 0.15, 0.4), (4, 0.22, 0.18), (8.1, 0.06, 0.05)])
guitar = plucked(1.1, 0.5)
harp = plucked(1.4, 0.5)
pizzicato = plucked(1.2, 0.14)
bass = struck([(1, 1, 0.45), (2, 0.5, 0.25), (3, 0.3, 0.15), (4, 0.15, 0.1), (5, 0.08, 0.06)], 0.006)
flute = held((1, 0.4, 0.22, 0.08, 0.05, 0.02), 0.06, 0.06, vibrato=0.007)
horn = held([0.72**n for n in range(12)], 0.07, 0.09, (-4, 5), vibrato=0.005)
strings = held([0.72**n for n in range(12)], 0.35, 0.3, (-7, 0, 6), vibrato=0.004)


# ---- Percussion


def hiss(low, high, fade, attack=0.001):
    """Noise between two pitches."""
    size = int(RATE * min(8 * fade + attack, 1))
    time = np.arange(size) / RATE
    pitches = np.fft.rfftfreq(size, 1 / RATE) + 1
    band = 1 / (1 + (low / pitches) ** 6) / (1 + (pitches / high) ** 6)
    noise = np.fft.irfft(np.fft.rfft(np.random.default_rng(3).standard_normal(size)) * band, size)
    return noise / np.abs(noise).max() * np.minimum(time / attack, 1) * np.exp(-time / fade)


def drum(pitch, fade, fall=0.8):
    """It begins higher and falls to the pitch."""
    time = np.arange(int(8 * fade * RATE)) / RATE
    turns = pitch * (time + fall * 0.02 * (1 - np.exp(-time / 0.02)))
    return np.sin(2 * np.pi * turns) * np.exp(-time / fade) * np.minimum(time / 0.002, 1)


SHAKER, HAT, BRUSH = hiss(5000, 11000, 0.022, 0.012), hiss(7000, 13000, 0.015), hiss(1200, 6000, 0.05, 0.002)
KICK, TOM, WOOD = drum(60, 0.09, 2), drum(98, 0.13), drum(880, 0.018, 0) + 0.4 * drum(1420, 0.018, 0)


# ---- Scores


def loudness(sound):
    """As the ear weighs it, in decibels, and of the moments when there is something."""
    spectrum, pitches = np.fft.rfft(sound), np.fft.rfftfreq(sound.shape[1], 1 / RATE)
    weighed = np.fft.irfft(spectrum * np.where(pitches > 1500, 1.58, 1) * (pitches > 60), sound.shape[1])
    tenth = RATE // 10
    power = (weighed[:, : weighed.shape[1] // tenth * tenth].reshape(2, -1, tenth) ** 2).mean((0, 2))
    return 10 * np.log10((power**2).sum() / power.sum())


class Tune:
    """Time counts in eighths. Each part has its loudness in decibels and its side, from -1 for left to 1."""

    def __init__(self, tempo, chords, swing=0.0, eighths=8, signature="", reverb=0.3):
        """A bar has so many eighths. The signature raises or lowers notes of the melodies: "^f" or "_b_e"."""
        self.eighth, self.swing, self.eighths, self.reverb = 30 / tempo, swing, eighths, reverb
        self.signature = {letter: sign for sign, letter in re.findall("([_^])(.)", signature)}
        self.chords = []
        for bar, names in enumerate(chords.split("|")):
            names = names.split()
            for i, name in enumerate(names):
                root, kind = re.fullmatch("([A-G][b#]?)(.*)", name).groups()
                self.chords.append(
                    (
                        bar * eighths + i * eighths // len(names),
                        eighths // len(names),
                        SCALE[root[0]] + root.count("#") - root.count("b"),
                        CHORDS[kind],
                    )
                )
        self.bars = bar + 1
        self.size = round(self.bars * eighths * self.eighth * RATE)
        self.sound = np.zeros((2, self.size))
        self.random = np.random.default_rng(5)

    def play(self, level, side, hits):
        """Hits are times and samples. What rings on after the end is heard at the beginning."""
        part = np.zeros(2 * self.size)
        for time, sample in hits:
            late = self.swing * (time % 2 == 1) + self.random.normal(0, 0.012)
            first = max(0, int((time + late) * self.eighth * RATE))
            part[first : first + len(sample)] += (1 if time % 2 == 0 else 0.85) * self.random.uniform(0.9, 1) * sample
        part = np.outer([(1 - side) ** 0.5, (1 + side) ** 0.5], part[: self.size] + part[self.size :])
        self.sound += part * 10 ** ((level - loudness(part)) / 20)
        return self

    def note(self, instrument, pitch, length):
        return instrument(440 * 2 ** ((pitch - 69) / 12), round(length * self.eighth, 3))

    def melody(self, level, side, instrument, text, shift=0):
        return self.play(
            level,
            side,
            [(time, self.note(instrument, pitch + shift, 0.95 * length)) for time, length, pitch in self.read(text)],
        )

    def read(self, text):
        """Notes as in "^c'2 B z4": c' is above c, that above C; then the length. A bar may be empty."""
        for number, bar in enumerate(text.split("|")):
            time = number * self.eighths
            for sign, letter, octave, length in re.findall("([_=^]?)([A-Ga-gz])('?)(\\d*)", bar):
                if letter != "z":
                    sign = sign or self.signature.get(letter.lower(), "=")
                    yield (
                        time,
                        int(length or 1),
                        60 + SCALE[letter.upper()] + 12 * (letter.islower() + len(octave)) + "_=^".index(sign) - 1,
                    )
                time += int(length or 1)
            assert not bar.strip() or time == (number + 1) * self.eighths, bar

    def steps(self, text):
        """What a pattern has at which time; its bars come again and again."""
        patterns = text.split()
        for bar in range(self.bars):
            pattern = patterns[bar % len(patterns)]
            for i, sign in enumerate(pattern):
                if sign != ".":
                    yield (bar + i / len(pattern)) * self.eighths, sign

    def root_and_tones(self, time):
        return next(chord for start, _, *chord in reversed(self.chords) if start <= time)

    def chord(self, time, lowest):
        """Its notes from the lowest pitch up; the bass has the root of those with four."""
        root, tones = self.root_and_tones(time)
        return sorted(lowest + (root + tone - lowest) % 12 for tone in tones[-3:])

    def accompany(self, level, side, instrument, lowest, text):
        """A pattern of the chords' notes: a to f for one of them, x for three."""
        hits = []
        for time, sign in self.steps(text):
            pitches = self.chord(time, lowest)
            chosen = pitches if sign == "x" else [(pitches + [pitch + 12 for pitch in pitches])["abcdef".index(sign)]]
            hits += [(time, self.note(instrument, pitch, 1)) for pitch in chosen]
        return self.play(level, side, hits)

    def bass(self, level, lowest, text):
        """A pattern of steps from the chord's root: 1, 3 and 5."""
        hits = []
        for time, sign in self.steps(text):
            root, tones = self.root_and_tones(time)
            hits.append((time, self.note(bass, lowest + (root - lowest) % 12 + tones["135".index(sign)], 1)))
        return self.play(level, 0, hits)

    def sustain(self, level, instrument, lowest):
        for i, side in enumerate((-0.6, 0, 0.6)):
            self.play(
                level - 5,
                side,
                [
                    (time, self.note(instrument, self.chord(time, lowest)[i], length))
                    for time, length, *_ in self.chords
                ],
            )
        return self

    def beat(self, level, side, sample, text):
        return self.play(level, side, [(time, sample * (1 if sign == "X" else 0.5)) for time, sign in self.steps(text)])

    def render(self):
        pitches, time = np.fft.rfftfreq(self.size, 1 / RATE), np.arange(self.size) / RATE
        echo = np.random.default_rng(1).standard_normal((2, self.size)) * np.exp(-time / 0.32) * (time > 0.018)
        room = (
            np.fft.rfft(echo / np.sqrt((echo**2).sum(1, keepdims=True)))
            * (pitches > 180)
            / (1 + (pitches / 3500) ** 2)
        )
        sound = np.fft.irfft(np.fft.rfft(self.sound) * (1 + self.reverb * room), self.size)
        return sound * 10 ** ((LOUDNESS - loudness(sound)) / 20)


REST = 4 * "|"


def cheerful():
    """A walk in the sun."""
    tune = "e2gedczG | c2ecBAzE | A2cAGFzD | G2ABd2z2 | e2gedczG | c2ecBAzc | A2cAB2dB | c2zGc2z2 |"
    middle = "a3gf2a2 | g3ec2e2 | f3ed2f2 | d3BG2AB |"
    end = "e2gedczG | c2ecBAzc | A2cAB2dg | e2zdc2z2"
    return (
        Tune(116, "C|Am7|Dm7|G7|C|Am7|F G|C|F|C|Dm7|G7|C|Am7|F G7|C", swing=0.16)
        .melody(0, 0.15, marimba, tune + REST + end)
        .melody(-1, -0.2, flute, 2 * REST + middle)
        .melody(-8, -0.2, flute, 3 * REST + end)
        .accompany(-8, -0.45, guitar, 55, "..x..xx. ..x..x.x")
        .bass(-5, 36, "1...5... 1...5.1.")
        .sustain(-13, strings, 57)
        .beat(-10, 0, KICK, "X...x...")
        .beat(-18, 0.4, SHAKER, "xxXxxxXx")
        .beat(-17, -0.5, WOOD, "........ .....xx.")
    )


def relaxed():
    """A bar at the beach."""
    tune = "c3Ac2d2 | c3AF2z2 | B3GB2c2 | B3GE2z2 | c3Ac2f2 | e3cA2z2 | d3cB2A2 | G6z2 |"
    middle = "d2f2a3g | g2e2c4 | B2d2f3e | e2c2G4 |"
    end = "c3Ac2d2 | c3AF2z2 | B3GE2G2 | F6z2"
    return (
        Tune(
            108,
            "Fmaj7|Dm7|Gm7|C7|Fmaj7|Dm7|Gm7|C7sus|Bbmaj7|Am7|Gm7|C7|Fmaj7|Dm7|Gm7 C7|F6",
            signature="_b",
            reverb=0.4,
        )
        .melody(0, 0.15, vibraphone, tune + REST + end)
        .melody(-1, -0.15, flute, 2 * REST + middle)
        .accompany(-7, -0.4, guitar, 53, "x..x..x. ..x..x..")
        .bass(-5, 36, "1..15..5")
        .sustain(-13, strings, 57)
        .beat(-12, 0, KICK, "X..xX..x")
        .beat(-19, 0.45, SHAKER, "x.X.x.X.")
        .beat(-18, -0.5, WOOD, "X..X..X. ..X.X...")
    )


def adventurous():
    """Over the hills and far away."""
    tune = "d3Adef2 | f3dB2d2 | c3Acdf2 | e6z2 | d3Adef2 | f3dfga2 | g3ec2e2 | d6z2 |"
    middle = "a4f2a2 | g4e2g2 | f4d2f2 | e4^c2e2 |"
    end = "d3Adef2 | f3dfga2 | g3fe2c2 | d6z2"
    return (
        Tune(126, "Dm|Bb|F|C|Dm|Bb|C|Dm|F|C|Bb|A|Dm|Bb|C|Dm", signature="_b")
        .melody(-1, 0.1, horn, tune + REST + end, -12)
        .melody(-5, 0.3, marimba, tune + REST + end)
        .melody(-1, -0.2, flute, 2 * REST + middle)
        .melody(-7, -0.2, flute, 3 * REST + end)
        .accompany(-7, -0.45, harp, 50, "acbcdcbc")
        .bass(-5, 38, "1..1..5. 1..1..1.")
        .sustain(-9, strings, 57)
        .beat(-9, 0.2, TOM, "X..x..x. X..x..xx")
        .beat(-10, 0, KICK, "X...X...")
        .beat(-18, 0.45, SHAKER, "XxxXxxXx")
    )


def mysterious():
    """A garden by moonlight."""
    tune = "B2ef2g | a2ec3 | B2ef2g | b2ae3 | g2eB3 | d2BG3 | =c2ea3 | f2e^d3 |"
    middle = "e2gb3 | f2ad'3 | b2ge3 | z3B2e |"
    end = "B2ef2g | a2ec3 | =c2ef2^d | e6"
    return (
        Tune(99, "Em|A|Em|A|Cmaj7|G|Am7|B7sus B7|Cmaj7|D|Em|Em|Em|A|Am6 B7|Em", eighths=6, signature="^f^c", reverb=0.5)
        .melody(0, 0.15, celesta, tune + middle + end)
        .melody(-6, -0.2, flute, 2 * REST + middle + end, -12)
        .accompany(-6, -0.4, harp, 52, "abcdcb")
        .bass(-6, 36, "1..... 1..5..")
        .sustain(-8, strings, 55)
        .beat(-13, 0.1, TOM, "X..... X....x")
        .beat(-21, 0.45, SHAKER, "X.xx.x")
    )


def free_rounds():
    """Everybody dances."""
    tune = "a3f3d2 | e3c3A2 | d3f3b2 | g3a3b2 | a3f3d2 | e3c3e2 | d3e3f2 | e4z4 |"
    middle = "b2bag2d2 | c'2c'ba2e2 | d'2d'c'b2f2 | c'3ba4 |"
    end = "a3f3d2 | e3c3A2 | B2dga2e2 | f3d3z2"
    return (
        Tune(132, "D|A|Bm|G|D|A|Bm|A|G|A|Bm|A|D|A|G A|D", signature="^f^c", reverb=0.22)
        .melody(0, 0.1, marimba, tune + middle + end)
        .melody(-4, -0.15, horn, 2 * REST + middle + end, -12)
        .melody(-12, 0.35, celesta, tune + REST + end, 12)
        .accompany(-8, -0.45, pizzicato, 57, "a.bcd.cba.bcd.cb")
        .accompany(-9, 0.45, guitar, 54, "..x...x.")
        .bass(-4, 38, "1.11.11. 1.11.155")
        .sustain(-11, strings, 57)
        .beat(-6, 0, KICK, "X.X.X.X.")
        .beat(-12, 0.05, BRUSH, "..X...X.")
        .beat(-18, 0.4, HAT, "xxXxxxXxxxXxxxXx")
    )


def bonus_game():
    """Somebody sneaks up to the sweets."""
    tune = "d2Bde2d2 | e2Be^g2e2 | a2ece2c2 | f2afd2z2 | d2Bde2d2 | e2Be^g2e2 | a2ecf2d2 | g2zdgz3 |"
    middle = "g2ega2g2 | g2_ega2g2 | b2gbd'2b2 | b2^ged2B2 |"
    end = "c'2ac'b2a2 | a2fac'2a2 | b2gde2d2 | c2e2f2a2"
    return (
        Tune(112, "G6|E7|Am7|D7|G6|E7|Am7 D7|G|C|Cm6|G|E7|Am7|D7|G6|Am7 D7", swing=0.25, signature="^f", reverb=0.25)
        .melody(0, 0.15, pizzicato, tune + REST + end)
        .melody(-6, 0.3, marimba, tune + middle + end)
        .melody(-1, -0.2, flute, 2 * REST + middle)
        .melody(-7, -0.2, flute, 3 * REST + end)
        .accompany(-7, -0.4, guitar, 55, "..x...x.")
        .bass(-5, 36, "1...5... 1...5.3.")
        .sustain(-14, strings, 57)
        .beat(-11, 0, KICK, "X...X...")
        .beat(-16, 0.3, BRUSH, "..X...X. ..X...Xx")
        .beat(-16, -0.45, WOOD, "x...x... x...xx.x")
    )


def lobby():
    """The doors of a grand hotel open."""
    tune = "e3dG2B2 | c4A2z2 | f3eA2c2 | d4B2z2 | g3dB2d2 | e3cA2z2 | f2e2d2c2 | d6z2 |"
    middle = "a3gf2e2 | g3ed2B2 | f3ed2A2 | e4d2c2 |"
    end = "a3gf2c2 | g3ed2G2 | A2d2f2B2 | c6z2"
    return (
        Tune(112, "Cmaj7|Am7|Dm7|G7|Em7|Am7|Dm7|G7sus|Fmaj7|Em7|Dm7|Cmaj7|Fmaj7|Em7|Dm7 G7|C6", swing=0.2, reverb=0.4)
        .melody(0, 0.15, vibraphone, tune + REST + end)
        .melody(-1, -0.2, flute, 2 * REST + middle)
        .melody(-7, -0.3, horn, 3 * REST + end, -12)
        .melody(-13, 0.4, celesta, 2 * REST + middle, 12)
        .accompany(-8, -0.45, guitar, 53, "..x...x. ..x..x..")
        .bass(-5, 36, "1.3.5.3. 1.5.3.5.")
        .sustain(-11, strings, 57)
        .beat(-13, 0, KICK, "X...X...")
        .beat(-15, 0.35, BRUSH, "..X...X. ..X...Xx")
        .beat(-19, -0.5, WOOD, "........ ......X.")
    )


TUNES = {
    "lobby": lobby,
    "rounds_1": cheerful,
    "rounds_2": relaxed,
    "rounds_3": adventurous,
    "rounds_4": mysterious,
    "free_rounds": free_rounds,
    "bonus_game": bonus_game,
}

if __name__ == "__main__":
    for name in sys.argv[1:] or TUNES:
        samples = (TUNES[name]().render().T * 32767).astype("<i2")
        subprocess.run(
            ["oggenc", "-Q", "-r", "-q0", "--serial=1", "-o", f"{FOLDER}/{name}.ogg", "-"],
            input=samples.tobytes(),
            check=True,
        )
