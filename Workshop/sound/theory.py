"""What every composer knows: scales, chords, how a melody fits them and how voices go from one to the next."""
import re
from dataclasses import dataclass, replace

NOTES = dict(zip("CDEFGAB", (0, 2, 4, 5, 7, 9, 11)))

# The seven steps of each mode, and which of them a melody uses where these are fewer.
ALL = (1, 2, 3, 4, 5, 6, 7)
MODES = {
    "major": ((0, 2, 4, 5, 7, 9, 11), ALL),
    "minor": ((0, 2, 3, 5, 7, 8, 10), ALL),
    "harmonic": ((0, 2, 3, 5, 7, 8, 11), ALL),  # minor with a leading note
    "dorian": ((0, 2, 3, 5, 7, 9, 10), ALL),
    "phrygian": ((0, 1, 3, 5, 7, 8, 10), ALL),
    "lydian": ((0, 2, 4, 6, 7, 9, 11), ALL),
    "mixolydian": ((0, 2, 4, 5, 7, 9, 10), ALL),
    "hijaz": ((0, 1, 4, 5, 7, 8, 10), ALL),  # with the wide step
    "byzantine": ((0, 1, 4, 5, 7, 8, 11), ALL),  # with two of them
    "gypsy": ((0, 2, 3, 6, 7, 8, 11), ALL),
    "pentatonic": ((0, 2, 4, 5, 7, 9, 11), (1, 2, 3, 5, 6)),
    "minor pentatonic": ((0, 2, 3, 5, 7, 8, 10), (1, 3, 4, 5, 7)),
    "blues": ((0, 2, 3, 5, 7, 9, 10), (1, 3, 4, 5, 7)),
    "hirajoshi": ((0, 2, 3, 5, 7, 8, 10), (1, 2, 3, 5, 6)),
    "in": ((0, 1, 3, 5, 7, 8, 10), (1, 2, 4, 5, 6)),
    "yo": ((0, 2, 3, 5, 7, 9, 10), (1, 2, 4, 5, 6)),
    "pelog": ((0, 1, 3, 5, 7, 8, 10), (1, 2, 3, 5, 6)),
}
DARK = {"minor", "harmonic", "dorian", "phrygian", "gypsy", "minor pentatonic", "hirajoshi", "in", "pelog", "yo"}

QUALITIES = {
    "": (0, 4, 7),
    "m": (0, 3, 7),
    "o": (0, 3, 6),
    "+": (0, 4, 8),
    "5": (0, 7),
    "sus": (0, 5, 7),
    "sus2": (0, 2, 7),
    "6": (0, 4, 7, 9),
    "m6": (0, 3, 7, 9),
    "7": (0, 4, 7, 10),
    "m7": (0, 3, 7, 10),
    "o7": (0, 3, 6, 9),
    "maj7": (0, 4, 7, 11),
    "7sus": (0, 5, 7, 10),
    "9": (0, 4, 10, 14),
    "m9": (0, 3, 10, 14),
    "maj9": (0, 4, 11, 14),
}
ROMAN = ("i", "ii", "iii", "iv", "v", "vi", "vii")


@dataclass(frozen=True)
class Key:
    tonic: int  # from C
    mode: str

    @staticmethod
    def named(text):
        """As in "D minor" or "Bb in"."""
        name, mode = text.split(" ", 1)
        return Key((NOTES[name[0]] + name.count("#") - name[1:].count("b")) % 12, mode)

    @property
    def steps(self):
        return MODES[self.mode][0]

    @property
    def is_dark(self):
        return self.mode in DARK

    def up(self, half_steps):
        return Key((self.tonic + half_steps) % 12, self.mode)

    def pitch(self, degree, change=0):
        """Of the step that is 0 for the key's note above the middle C, and 7 for its octave."""
        return 60 + self.tonic + 12 * (degree // 7) + self.steps[degree % 7] + change

    def uses(self, degree):
        return degree % 7 + 1 in MODES[self.mode][1]

    def next_used(self, degree, way):
        degree += way
        while not self.uses(degree):
            degree += way
        return degree

    def chord(self, numeral):
        """Root and notes from C up: "ii7" is minor, "V" major, whatever the mode; "bII" is half a step lower, and over
        "i5*" a melody does as it likes."""
        sign, roman, quality, free = re.fullmatch(r"([#b]?)([ivIV]+)([^*]*)(\*?)", numeral).groups()
        root = self.tonic + self.steps[ROMAN.index(roman.lower())] + {"": 0, "#": 1, "b": -1}[sign]
        if roman.islower() and quality[:1] not in ("o", "5", "s", "m"):
            quality = "m" + quality
        return Chord(root % 12, QUALITIES[quality], free == "*")


@dataclass(frozen=True)
class Chord:
    root: int
    tones: tuple
    is_free: bool = False  # each note goes with it

    def has(self, pitch):
        return self.is_free or (pitch - self.root) % 12 in {tone % 12 for tone in self.tones}


def chords_of(key, text):
    """Bars are separated by "|"; a bar may have two chords. Each is its start and its length in bars, and the chord."""
    found = []
    for bar, names in enumerate(text.split("|")):
        names = names.split()
        found += [(bar + i / len(names), 1 / len(names), key.chord(name)) for i, name in enumerate(names)]
    return found


# ---- Melodies


@dataclass(frozen=True)
class Tone:
    """A note of a melody, in eighths and steps of the scale."""

    start: float
    length: float
    degree: int
    change: int = 0  # half steps beside the scale
    force: float = 0  # louder or softer than usual


def read(text, eighths=None):
    """Notes as steps of the scale, an eighth each: "5-31" holds the first one for two. A "." is a rest, "8" the octave,
    "," and "'" lead an octave down and up, "#" and "b" half a step; two in brackets share an eighth. Bars end with "|",
    and have so many eighths, where that is given.
    """
    tones, time = [], 0
    for number, bar in enumerate(text.split("|")):
        time = number * eighths if eighths else time
        share = 1
        for sign, digit, octaves, other in re.findall(r"([#b]?)([1-9])([',]*)|([-.()~])", bar):
            if other == "(":
                share = 0.5
            elif other == ")":
                share = 1
            elif other == "-":
                tones[-1] = replace(tones[-1], length=tones[-1].length + share)
                time += share
            elif other == ".":
                time += share
            else:
                degree = int(digit) - 1 + 7 * (octaves.count("'") - octaves.count(","))
                tones.append(Tone(time, share, degree, {"": 0, "#": 1, "b": -1}[sign]))
                time += share
        if eighths and bar.strip() and abs(time - (number + 1) * eighths) > 0.01:
            raise ValueError(f"The bar “{bar.strip()}” has {time - number * eighths:g} eighths, not {eighths}.")
    return tones


def bars_in(text):
    return len(text.split("|"))


def fitted(tones, key, chord_at, groove, farthest=3):
    """The melody with the chords: each bar is led up or down the scale, so many steps at most, until its strong notes
    belong there. What remains beside the chord is a step between two neighbours, or leans on the next note."""
    result, previous = [], None
    for bar in sorted({int(tone.start // groove.eighths) for tone in tones}):
        inside = [tone for tone in tones if int(tone.start // groove.eighths) == bar]

        def price(shift):
            moved = [move(tone, shift, key) for tone in inside]
            wrong = sum(not fits(moved, i, key, chord_at, groove) for i in range(len(moved)))
            leap = 0 if previous is None else max(0, abs(moved[0].degree - previous) - 3)
            return 1.2 * wrong + 0.9 * abs(shift) + 0.8 * leap

        shift = min(sorted(range(-farthest, farthest + 1), key=abs), key=price)
        moved = [move(tone, shift, key) for tone in inside]
        for i in range(len(moved)):
            if not fits(moved, i, key, chord_at, groove):
                moved[i] = nearest(moved[i], key, chord_at)
        result += moved
        previous = result[-1].degree
    return result


def fits(tones, place, key, chord_at, groove):
    """A bar's first note belongs to the chord, and so do others that are strong or long, unless they lean on the next
    one. Short ones may be steps between two others."""
    tone = tones[place]
    if chord_at(tone.start).has(key.pitch(tone.degree, tone.change)):
        return True
    after = tones[place + 1] if place + 1 < len(tones) else None
    leans = after and abs(after.degree - tone.degree) == 1 and after.start == tone.start + tone.length
    if tone.start % groove.eighths in groove.strong or tone.length >= 3:
        return bool(leans) and tone.start % groove.eighths != 0
    sides = [
        abs(other.degree - tone.degree) for other in (*tones[max(place - 1, 0) : place], *([after] if after else []))
    ]
    return bool(sides) and min(sides) <= 1


def nearest(tone, key, chord_at):
    for step in (1, -1, 2, -2, 3, -3):
        other = replace(tone, degree=tone.degree + step, change=0)
        if key.uses(other.degree) and chord_at(tone.start).has(key.pitch(other.degree)):
            return other
    return tone


def move(tone, shift, key):
    degree = tone.degree
    for _ in range(abs(shift)):
        degree = key.next_used(degree, 1 if shift > 0 else -1)
    if not key.uses(degree) and not tone.change:
        degree = key.next_used(degree, -1)
    return replace(tone, degree=degree)


def mirrored(tones, key):
    """What went up goes down."""
    first = tones[0].degree
    return [move(replace(tone, degree=2 * first - tone.degree, change=0), 0, key) for tone in tones]


# ---- Chords in a hand


def voiced(chord, count, low, high, before=None):
    """So many of its notes between two pitches, as near as possible to those of the chord before."""
    tones = list(dict.fromkeys(tone % 12 for tone in chord.tones))
    if len(tones) > count:  # the fifth is missed least, then the root, which the bass has
        tones = [tone for tone in tones if tone != 7] if 7 in tones else tones
        tones = tones[-count:]
    places = [pitch for pitch in range(low, high + 1) if (pitch - chord.root) % 12 in tones]
    choices = [places[i : i + count] for i in range(len(places) - count + 1)]
    center = (low + high) / 2

    def price(pitches):
        middle = sum(pitches) / len(pitches)
        way = sum(abs(a - b) for a, b in zip(pitches, before)) if before else 0
        return way + 0.4 * abs(middle - center) + (3 if pitches[-1] - pitches[0] > 12 else 0)

    return min(choices, key=price) if choices else places
