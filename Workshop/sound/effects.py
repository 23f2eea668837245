"""A game's effects, from its instruments and materials and in the key of its tune. Each moment of a game has one; a
description may put others in their place, and has those of its symbols."""
import re

import numpy as np

from sound.instruments import DRUMS, INSTRUMENTS, Note, beat, play
from sound.noises import NOISES
from sound.synthesis import drop, dying, hiss, ring, struck
from sound.theory import Key, read
from sound.tune import Tune, fanfare_of
from sound.waves import (
    RATE,
    decibels,
    faded,
    in_hall,
    leveled,
    limited,
    loudest,
    mixed,
    peak,
    times,
    trimmed,
    wrapped,
)

# In LUFS: what is heard all the time is soft; the tune has −23.
SOFT, USUAL, GREAT = -27, -17, -14

# What reels and buttons are made of: an instrument and the pitch around which it is struck, or partials with pitch,
# loudness and fading.
MATERIALS = {
    "wood": ("marimba", 62),
    "bamboo": ("xylophone", 69),
    "bone": ("xylophone", 77),
    "string": ("pizzicato", 60),
    "gut": ("guitar", 57),
    "harp": ("harp", 64),
    "felt": ("piano", 62),
    "ivory": ("honky-tonk", 64),
    "skin": ("tom", 55),
    "drum": ("taiko", 52),
    "shell": ("kalimba", 67),
    "steel": ("steel drums", 65),
    "toy": ("music box", 76),
    "silver": ("celesta", 76),
    "gold": ("glockenspiel", 79),
    "bronze": ("vibraphone", 65),
    "glass": (((1, 1, 0.12), (2.32, 0.5, 0.06), (4.25, 0.25, 0.03)), 84),
    "ice": (((1, 1, 0.07), (1.83, 0.6, 0.05), (3.1, 0.4, 0.03), (5.2, 0.3, 0.015)), 86),
    "crystal": (((1, 1, 0.2), (2, 0.4, 0.12), (3.01, 0.3, 0.08), (5.4, 0.15, 0.03)), 84),
    "iron": (((1, 0.8, 0.09), (2.31, 1, 0.1), (3.9, 0.6, 0.06), (5.6, 0.3, 0.03)), 67),
    "brass": (((1, 1, 0.12), (1.5, 0.5, 0.08), (2, 0.7, 0.1), (2.74, 0.5, 0.06), (4.1, 0.2, 0.03)), 67),
    "stone": (((1, 1, 0.022), (1.7, 0.7, 0.014), (2.9, 0.4, 0.008)), 62),
    "clay": (((1, 1, 0.05), (2.6, 0.4, 0.015)), 64),
    "neon": (((1, 1, 0.06), (3, 0.33, 0.05), (5, 0.2, 0.04), (7, 0.14, 0.03)), 69),
    "water": (drop, 76),
    "bubbles": (drop, 69),
}
BELLS = {  # what rings for scatters and coins, by the material
    "wood": "marimba",
    "bamboo": "koto",
    "gut": "vibraphone",
    "skin": "kalimba",
    "drum": "dulcimer",
    "shell": "kalimba",
    "steel": "steel drums",
    "toy": "music box",
    "string": "celesta",
    "harp": "harp",
    "silver": "celesta",
    "water": "vibraphone",
    "iron": "tubular bells",
    "neon": "crystal",
}


def hertz(pitch):
    return 440 * 2 ** ((pitch - 69) / 12)


def softened(sound, seconds=0.5, level=-17, longest=1.9):
    """In a small room, mono, and over in time."""
    sound = trimmed(in_hall(faded(sound, 0.0005, 0.01), seconds, level).mean(0))[: int(longest * RATE)]
    moment = RATE // 125
    while np.abs(sound[:moment]).max() < decibels(-27) * np.abs(sound).max():
        sound = sound[moment // 4 :]  # there was but a click
    return faded(sound, 0.001, min(0.35, 0.3 * len(sound) / RATE))


def together(*parts):
    """Each with its start, and so many decibels beside what is usual."""
    return mixed(
        *(
            (start, sound * decibels(level - 20 - loudest(sound)) if sound.any() else sound)
            for start, level, sound in parts
        )
    )


class Effects:
    def __init__(self, sound, seed):
        self.sound, self.seed, self.key = sound, seed, Key.named(sound.key)
        self.tune = Tune(sound, seed, form="a")
        self.bells = sound.bells or BELLS.get(sound.material, "glockenspiel")
        self.fanfare = sound.fanfare or sound.lead
        self.chords = sound.chords if isinstance(sound.chords, str) else sound.chords[0]

    # ---- Their words

    def pitch(self, degree, center=72):
        """Of a step of the scale, 1 for the key's note, in the octave around a pitch."""
        degree -= 1
        if not self.key.uses(degree):
            degree = self.key.next_used(degree, 1)
        return self.key.pitch(degree) + 12 * round((center - 66 - self.key.tonic) / 12)

    def notes(self, name, degrees, gap=0.09, center=None, last=0.5, force=0.85, growing=0.0):
        """One after the other; the last one is held. A list in the list is a chord."""
        instrument = INSTRUMENTS[name]
        center = center or min(max((instrument.low + instrument.high) // 2, 72), instrument.high - 9)
        played = []
        for i, step in enumerate(degrees):
            length = last if i == len(degrees) - 1 else gap
            for degree in step if isinstance(step, (list, tuple)) else (step,):
                strength = min(1, force + growing * i)
                played.append(Note(i * gap, length, self.pitch(degree, center), strength))
        return play(name, played, len(degrees) * gap + last + 0.8)

    def strike(self, degree, force=1.0, material=None):
        """What the reels are made of, or another material, at a step of the scale."""
        what, center = MATERIALS[material or self.sound.material]
        pitch = self.pitch(degree, center)
        if isinstance(what, str):
            sound = play(what, [Note(0, 0.12, pitch, 0.9)], 0.5)
            return force * sound * dying(len(sound) / RATE, 0.12, 0.0005)
        if callable(what):
            return 0.2 * force * what(0.6 * hertz(pitch), 0.18)
        return 0.15 * force * struck(0.45, hertz(pitch), what)

    def motif(self, name, bars=1, quickest=0.075, longest=1.5):
        """The tune's beginning, as quick as it has to be."""
        size = self.tune.groove.eighths
        tones = [tone for tone in self.tune.melodies["lead"] if tone.start < bars * size]
        eighth = max(min(self.tune.eighth, longest / (bars * size)), quickest)
        instrument = INSTRUMENTS[name]
        center = min(max((instrument.low + instrument.high) // 2, 72), instrument.high - 9)
        mean = sum(self.key.pitch(tone.degree) for tone in tones) / len(tones)
        octave = 12 * round((center - mean) / 12)
        played = [
            Note(tone.start * eighth, tone.length * eighth, self.key.pitch(tone.degree, tone.change) + octave, 0.88)
            for tone in tones
        ]
        return play(name, played, bars * size * eighth + 0.8)

    def say(self, text):
        """What a description calls "thunder + horn 1 5-- > coins": together, or one after the other. An instrument has
        its notes behind it, as theory.py reads them; a material is struck at them. Also answers how long the words
        take, without what rings on."""
        start, parts = 0, []
        for moment in text.split(">"):
            longest = 0
            for words in moment.split("+"):
                sound, length = self.word(words.strip())
                parts.append((start, 0, sound))
                longest = max(longest, length)
            start += longest
        return together(*parts), start

    def word(self, words):
        name, steps = re.fullmatch(r"([a-z][a-z -]*?)\s*([^a-z]*)", words).groups()
        if name in NOISES and not steps:
            sound = NOISES[name]()
            return sound, len(sound) / RATE
        eighth = 0.115
        tones = read(steps or "1")
        length = max(one.start + one.length for one in tones) * eighth
        if name in INSTRUMENTS:
            instrument = INSTRUMENTS[name]
            center = min(max((instrument.low + instrument.high) // 2, 60), 79)
            played = [
                Note(one.start * eighth, one.length * eighth, self.pitch(one.degree + 1, center) + one.change, 0.9)
                for one in tones
            ]
            return play(name, played, length + 0.9), length
        if name in DRUMS:
            return beat(name, [(one.start * eighth, 0.9) for one in tones], length + 0.9), length
        if name in MATERIALS:
            return mixed(*((one.start * eighth, self.strike(one.degree + 1, material=name)) for one in tones)), length
        raise ValueError(f"Nobody knows what “{words}” sounds like.")

    # ---- The moments

    def reel(self, number):
        """The reels stop a step of the chord higher each."""
        body = ring(0.12, 92, 0.025) + 0.25 * hiss(0.12, 300, 1800, 1) * dying(0.12, 0.006)
        return together((0, -4, body), (0, 0, self.strike((1, 3, 5, 8, 10)[number - 1])))

    def reels(self):
        """They run: a soft rush and the material's ticks, without an end."""
        seconds = 1.6
        rush = hiss(seconds, 250, 1400, 2) * (1 + 0.4 * np.sin(2 * np.pi * 5 / seconds * times(seconds)))
        strokes = [self.strike(step) for step in (1, 5, 3, 5)]
        ticks = mixed(*((0.1 * i, strokes[i % 4]) for i in range(16)))
        return wrapped(together((0, 0, rush), (0, -5, ticks)), int(seconds * RATE))

    def scatter(self, number):
        """Root, third, fifth with the next octave: longer and brighter each."""
        steps = ((1, 5), (3, 5, 8), (5, 8, 10, 12))[number - 1]
        bells = self.notes(self.bells, steps, 0.07, last=0.3 + 0.2 * number, force=0.75 + 0.07 * number)
        chord = self.notes(self.chords, [steps[:3]], last=0.4, force=0.7)
        return together((0, 0, bells), (0, -6, chord), (0, -9, ring(0.2, 110, 0.05)))

    def suspense(self):
        """A tremolo climbs by half steps, and stops dead with the reel."""
        name = self.chords if INSTRUMENTS[self.chords].kind in ("plucked", "struck", "short") else "tremolo strings"
        instrument, step = INSTRUMENTS[name], 0.068
        first = self.pitch(1, min(max(instrument.low + 12, 55), instrument.high - 20))
        played = [Note(i * step, step, first + i // 4 + (0, 7)[i % 2], 0.4 + 0.5 * i / 26) for i in range(27)]
        return faded(play(name, played, 1.85), 0.0005, 0.02)

    def win(self):
        strum = self.notes(self.chords, (1, 3, 5, 8), 0.035, last=0.6, force=0.8)
        return together((0, 0, strum), (0.1, -3, self.notes(self.bells, (5, 8), 0.09, last=0.4, force=0.75)))

    def line(self):
        """The motif's first bar."""
        chord = self.notes(self.chords, [(1, 3, 5)], last=0.8, force=0.7)
        return together((0, 0, self.motif(self.sound.lead, 1, longest=1.3)), (0, -7, chord))

    def counting(self):
        """A quick figure that climbs; it ends with the last coin, or begins anew."""
        rising = (1, 3, 5, 8) if self.key.uses(3) else (1, 4, 5, 8)
        figure = [step + lift for lift in (0, 0, 1, 2, 3, 2, 4, 4) for step in rising]
        gap = 0.08
        bells = self.notes(self.bells, figure, gap, last=gap, force=0.7)
        clink = struck(0.1, 3300, ((1, 1, 0.03), (2.76, 0.5, 0.012)))
        clinks = mixed(*((gap * i, clink) for i in range(0, len(figure), 2)))
        return wrapped(together((0, 0, bells), (0, -9, clinks)), round(gap * len(figure) * RATE))

    def feature(self):
        """Its figure comes again whenever the game begins something of its own."""
        steps = ((5, 8, 10, 12), (1, 5, 8, 12), (8, 5, 8, 12), (3, 5, 8, 10))[self.seed % 4]
        figure = self.notes(self.fanfare, steps, 0.13, last=0.8, force=0.85)
        chord = self.notes(self.chords, [(1, 3, 5, 8)], last=0.8)
        return together((0, 0, figure), (0.39, -4, chord), (0.39, -7, self.shimmer(10)))

    def shimmer(self, count=12):
        chance = np.random.default_rng(self.seed)
        steps = [int(chance.choice((8, 10, 12, 15, 17, 19))) for _ in range(count)]
        return self.notes(self.bells, steps, 0.045, last=0.2, force=0.6)

    def triumph(self):
        """The motif, with a chord at its end."""
        figure = self.motif(self.fanfare, 1, longest=0.95)
        end = min(0.95, self.tune.groove.eighths * self.tune.eighth)
        close = self.notes(self.fanfare, [(5, 8)], last=0.7, force=0.95)
        chord = self.notes(self.chords, (1, 5, 8, 10), 0.02, last=0.7, force=0.9)
        start = self.notes(self.chords, [(1, 3, 5)], last=0.4)
        drum = ring(0.3, 70, 0.09)
        return together(
            (0, 0, figure),
            (0, -5, start),
            (end, 1, close),
            (end, -3, chord),
            (end, -3, drum),
            (end, -8, self.shimmer(8)),
        )

    def great_win(self):
        """Four bars of the tune as a fanfare."""
        return fanfare_of(self.sound, self.fanfare, self.seed).mean(0)

    def money(self):
        return together((0, -2, NOISES["coins"]()), (0.02, 0, self.notes(self.bells, (1, 5, 8, 12), 0.08, last=0.5)))

    def collect(self):
        return together((0, 0, self.notes(self.bells, (5, 8, 12), 0.07, last=0.45)), (0.14, -6, NOISES["coin"]()))

    def credited(self):
        return self.notes(self.bells, (1, 3, 5, 8), 0.07, last=0.5)

    def praise(self):
        """The answer's first words."""
        words = self.notes(self.sound.answer, (3, 5, 8), 0.13, last=0.5)
        return together((0, 0, words), (0.26, -8, self.shimmer(7)))

    def start(self):
        run = self.notes(self.chords, (1, 2, 3, 5, 6, 8), 0.055, last=0.35)
        return together((0, 0, run), (0, -8, NOISES["whoosh"]()))

    def whoosh(self):
        return together((0, 0, NOISES["whoosh"]()), (0.15, -8, self.strike(5)), (0.3, -6, self.strike(8)))

    def fly(self):
        rise = self.notes(self.bells, (1, 3, 5, 8, 10, 12, 15), 0.06, last=0.3, growing=0.02)
        return together((0, -3, NOISES["whoosh"]()), (0.02, 0, rise))

    def sparkle(self):
        return self.shimmer(12)

    def bell(self):
        return self.notes(self.bells, [(1, 8)], last=1.0, force=0.95)

    def spell(self):
        """Something changes by itself."""
        trill = self.notes(self.bells, (8, 9, 8, 9, 10, 12, 10, 12, 15), 0.05, last=0.5, growing=0.02)
        return together((0, 0, trill), (0, -8, NOISES["whoosh"]()))

    def bang(self):
        stab = self.notes(self.chords, [(1, 5, 8)], last=0.3, force=1.0)
        return together((0, 0, NOISES["cannon"]()[: int(0.7 * RATE)] * dying(0.7, 0.2)), (0, -2, stab))

    def thud(self):
        return together((0, 0, ring(0.25, 82, 0.05)), (0, 0, self.strike(1)))

    def tick(self):
        return self.strike(5)

    def light(self):
        return self.notes(self.bells, (12,), last=0.15, force=0.7)

    def chosen(self):
        return together((0, 0, self.strike(5)), (0.08, 0, self.notes(self.bells, (8, 12), 0.08, last=0.4)))

    def loss(self):
        """It goes down, and nobody laughs."""
        return self.notes(self.sound.answer, (5, 4, 2, 1), 0.17, last=0.5, force=0.6, growing=-0.05)

    def wheel(self):
        """It turns slower and slower."""
        turns = [-np.log(1 - i / 26) / 1.6 for i in range(24)]
        strokes = self.strike(1), self.strike(5)
        return mixed(*((time, strokes[i % 2]) for i, time in enumerate(turns) if time < 1.6))

    def rustle(self):
        sound = hiss(0.7, 1200, 6500, 3) * np.abs(np.cos(np.pi * times(0.7) / 0.14)) ** 0.7 * dying(0.7, 0.5)
        return together((0, 0, sound), (0.5, -4, self.strike(8)))


# ---- All of them

# By their names: the function, the loudness, and whether it goes on without a seam.
MOMENTS = {
    f"reel_{number}": (lambda effects, number=number: effects.reel(number), SOFT, False) for number in range(1, 6)
}
MOMENTS |= {
    f"scatter_{number}": (lambda effects, number=number: effects.scatter(number), USUAL, False) for number in (1, 2, 3)
}
MOMENTS |= {
    "reels": (Effects.reels, SOFT - 4, True),
    "counting": (Effects.counting, USUAL - 4, True),
    "triumph": (Effects.triumph, GREAT, False),
    "great_win": (Effects.great_win, GREAT, False),
    "tick": (Effects.tick, SOFT, False),
    "light": (Effects.light, SOFT + 4, False),
} | {
    name: (getattr(Effects, name), USUAL, False)
    for name in (
        "suspense win line feature money collect credited praise start whoosh fly sparkle bell spell bang thud chosen"
        " loss wheel rustle"
    ).split()
}


def finished(sound, loudness, loops, longest=1.9):
    """As loud as its kind is."""
    if not sound.any():
        return sound
    if not loops:
        sound = softened(sound, longest=longest)
    sound = leveled(sound, loudness, limit=100)
    return leveled(limited(sound) if peak(sound) > -4 else sound, loudness)


# Before a sound's words: how loud it is, and how many seconds it may last, where that isn't as usual. A "loop" begins
# anew with its last word's end.
MANNERS = {"": (USUAL, 1.9), "soft": (SOFT, 1.9), "great": (GREAT, 1.9), "long": (USUAL, 6), "loop": (SOFT + 4, 0)}


def manner_of(text):
    """And the words."""
    first, _, words = text.partition(" ")
    return (first, words) if first in MANNERS else ("", text)


def all_of(sound, seed, wanted):
    """The effects whose names are wanted: their samples, and whether they go on without a seam."""
    effects = Effects(sound, seed)
    for name, (make, loudness, loops) in MOMENTS.items():
        if wanted(name):
            made = effects.say(sound.moments[name])[0] if name in sound.moments else make(effects)
            yield name, finished(made, loudness, loops, 4.2 if name == "great_win" else 1.9), loops
    for name, text in sound.names.items():
        if wanted(name):
            manner, words = manner_of(text)
            loudness, longest = MANNERS[manner]
            made, seconds = effects.say(words)
            if manner == "loop":
                made = wrapped(made, int(seconds * RATE))
            yield name, finished(made, loudness, manner == "loop", longest), manner == "loop"
