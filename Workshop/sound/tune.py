"""Composes a game's tunes from its description: phrases of four bars made of one motif, instruments that come and go,
and people who play them."""
import itertools
import re
from dataclasses import replace

import numpy as np

from sound.grooves import GROOVES
from sound.instruments import INSTRUMENTS, Note, beat, play
from sound.theory import ROMAN, Key, Tone, bars_in, chords_of, fitted, mirrored, move, read, voiced
from sound.waves import RATE, band, decibels, in_hall, leveled, loudness, placed, round_size, wrapped

LOUDNESS = -23  # of all tunes, in LUFS
RINGING = 5  # seconds that a last note may have

# For four bars each: of the motif, of its end, and of the middle, which leads back.
HARMONIES = {
    "major": (
        ("I|vi|ii|V", "I|vi|ii V|I", "IV|iii|ii|V"),
        ("I|IV|I|V", "I|IV|V|I", "vi|iii|IV|V"),
        ("I|iii|IV|V7", "I|IV|V7|I", "IV|I|ii7|V"),
        ("I|V|vi|IV", "I|V|IV V|I", "ii|vi|IV|V7"),
    ),
    "minor": (("i|VI|III|VII", "i|iv|VII|i", "VI|III|iv|v"), ("i|iv|VII|III", "i|VI|v|i", "iv|i|VI|VII")),
    "harmonic": (("i|iv|i|V", "i|iv|V|i", "VI|iv|i|V7"), ("i|VI|iv|V7", "i|VI|V7|i", "iv|i|VI|V7")),
    "dorian": (("i|IV|i|VII", "i|III|IV|i", "III|VII|IV|v"), ("i|VII|IV|i", "i|IV|VII|i", "VII|IV|III|v")),
    "phrygian": (("i|II|vii|i", "i|III|II|i", "VI|II|vii|II"),),
    "lydian": (("I|II|I|V", "I|II|V|I", "vi|II|V|II"),),
    "mixolydian": (("I|VII|IV|I", "I|IV|VII|I", "v|IV|VII|IV"), ("I|IV|I|VII", "I|VII|IV|I", "IV|I|VII|v")),
    "hijaz": (("I|II|I|vii", "I|iv|II|I", "iv|I|II|vii"),),
    "byzantine": (("I|II|I|II", "I|iv|II|I", "iv|I|iv|II"),),
    "gypsy": (("i|V|i|V", "i|VI|V|i", "VI|i|VI|V7"),),
    "pentatonic": (("I|vi|ii|V5", "I|ii|V5|I", "vi|ii|I|V5"), ("I|V5|vi|ii", "I|vi|V5|I", "ii|I|vi|V5")),
    "minor pentatonic": (("i|VII|i|v5", "i|III|VII|i", "III|VII|i|VII"),),
    "blues": (("I7|IV7|I7|V7", "I7|IV7|V7|I7", "IV7|I7|IV7|V7"),),
    "hirajoshi": (("i5*|i5*|VIsus2*|v5*", "i5*|VIsus2*|v5*|i5", "VIsus2*|i5*|VIsus2*|v5*"),),
    "in": (("i5*|II*|i5*|v5*", "i5*|iv5*|II*|i5", "iv5*|i5*|II*|v5*"),),
    "yo": (("i5*|iv5*|i5*|v5*", "i5*|v5*|iv5*|i5", "ii5*|iv5*|i5*|v5*"),),
    "pelog": (("i5*|i5*|VI*|v5*", "i5*|VI*|v5*|i5", "VI*|i5*|VI*|v5*"),),
}

# Phrases of four bars: "a" is the motif, "A" comes to an end, "b" is the middle. The longest one that fits is played.
FORMS = "aA", "abA", "aAbA", "aAbbaA", "aAaAbbaA", "aAaAbbaAbbaA"

# Decibels beside the tune.
LEVELS = {"lead": 0, "answer": -1.5, "chords": -8, "more chords": -11, "bass": -5.5, "pad": -13, "drums": -8}
FILLING = {"snare", "concert snare", "brush", "brush slap", "tom", "high tom", "high taiko", "bongo", "high bodhran"}
REPEATING = {"mandolin", "dulcimer", "marimba", "xylophone", "pipa", "charango"}  # a long note is many short ones


class Tune:
    """The notes of a tune, and its sound."""

    def __init__(self, sound, seed, form=None, longest=46):
        self.sound, self.key = sound, Key.named(sound.key)
        self.groove = GROOVES[sound.groove]
        self.eighth = self.groove.eighth(sound.tempo)
        self.random = np.random.default_rng(seed)
        bar = self.groove.eighths * self.eighth
        fitting = [form for form in FORMS if 4 * len(form) * bar <= longest]
        self.form = form or (fitting or FORMS)[-1 if fitting else 0]
        self.bars = 4 * len(self.form)
        self.size = round_size(self.bars * bar)
        self.seconds = self.size / RATE
        self.eighth = self.seconds / self.bars / self.groove.eighths
        choices = HARMONIES[self.key.mode]
        self.harmony = sound.harmony or choices[seed % len(choices)]
        self.chords = []
        for place, letter in enumerate(self.form):
            text = self.harmony["aAb".index(letter)]
            self.chords += [(4 * place + start, length, chord) for start, length, chord in chords_of(self.key, text)]
        self.moved = 0  # notes that weren't written where the chords want them
        self.melodies = self.compose()

    # ---- The notes

    def chord_at(self, time):
        bar = time / self.groove.eighths + 1e-6
        return next(chord for start, _, chord in reversed(self.chords) if start <= bar % self.bars)

    def whole_phrase(self, text):
        """Four bars of what may be one or two: the motif, and what becomes of it a step higher."""
        size = self.groove.eighths
        tones, count = read(text, size), bars_in(text)
        if count not in (1, 2, 4):
            raise ValueError(f"A motif has one, two or four bars, not {count}.")
        result = list(tones)
        for time in range(count, 4, count):
            way = 1 if time < 3 else -1
            result += [move(replace(tone, start=tone.start + time * size), way, self.key) for tone in tones]
        return result

    def ending(self, tones, closed):
        """Their last bar comes to rest: on the key's note, or elsewhere in the chord. Then the reels are heard."""
        size = self.groove.eighths
        inside = [tone for tone in tones if tone.start < 3 * size]
        last = inside[-1].degree if inside else 0
        if closed:
            target = min((degree for degree in range(-7, 22, 7)), key=lambda degree: abs(degree - last))
        else:
            target = last
        rest = [Tone(3 * size, size * 5 // 8, target, force=-0.12)]
        return inside + rest

    def phrase(self, letter, place):
        """Its notes from 0 on, with the chords that it stands over."""
        first = 4 * place * self.groove.eighths
        if letter == "b":
            tones = (
                self.whole_phrase(self.sound.second)
                if self.sound.second
                else [move(tone, 2, self.key) for tone in mirrored(self.whole_phrase(self.sound.motif), self.key)]
            )
            again = place > 0 and self.form[place - 1] == "b"
            if again:
                tones = [move(tone, 1, self.key) for tone in tones]
        else:
            tones = self.whole_phrase(self.sound.motif)
        text = self.sound.second if letter == "b" else self.sound.motif
        if letter == "A" or (bars_in(text or "") != 4 and letter == "a"):
            tones = self.ending(tones, letter == "A")
        shifted = [replace(tone, start=tone.start + first) for tone in tones]
        is_written = letter != "A" and bars_in(text or "") == 4 and self.form[max(place - 1, 0) : place + 1] != "bb"
        result = fitted(shifted, self.key, self.chord_at, self.groove, 0 if is_written else 3)
        if letter not in self.form[:place]:
            self.moved += sum(one.degree != other.degree for one, other in zip(shifted, result))
        return result

    def compose(self):
        """Of the lead and the answer."""
        lead, answer = [], []
        half = len(self.form) // 2
        for place, letter in enumerate(self.form):
            tones = self.phrase(letter, place)
            first, end = (4 * self.groove.eighths * (place + i) for i in (0, 1))
            if letter == "b":
                answer += tones
                continue
            if letter in self.form[:place]:
                tones = self.varied(tones) if place >= 2 else tones
            lead += tones
            if place > half:
                answer += self.below(tones)
            elif place > 0:
                answer += self.echo(tones, end)
        return {"lead": lead, "answer": answer}

    def below(self, tones):
        """A third or more under the tune: where a bar is felt, a note of the chord; in between it goes along."""
        found, apart = [], 2
        for tone in tones:
            chord = self.chord_at(tone.start)
            fitting = [
                step
                for step in (2, 3, 4, 5)
                if self.key.uses(tone.degree - step) and chord.has(self.key.pitch(tone.degree - step))
            ]
            if fitting and (tone.start % self.groove.eighths in self.groove.strong or tone.length >= 2):
                apart = fitting[0]
            if self.key.uses(tone.degree - apart):
                found.append(Tone(tone.start, tone.length, tone.degree - apart, force=-0.14))
        return found

    def varied(self, tones):
        """As one sings it the second time: on the way to a note that is further away there is one more."""
        found = []
        for tone, after in zip(tones, tones[1:] + tones[-1:]):
            way = 1 if after.degree > tone.degree else -1
            step = self.key.next_used(tone.degree, way)
            if tone.length >= 2 and after.start == tone.start + tone.length and step != after.degree != tone.degree:
                last = 1 if tone.length > 2 or self.sound.tempo < 120 else 0.5
                found.append(replace(tone, length=tone.length - last))
                found.append(Tone(tone.start + tone.length - last, last, step))
            else:
                found.append(tone)
        return found

    def echo(self, tones, end):
        """Where the tune rests, its beginning is repeated."""
        size, found = self.groove.eighths, []
        free = [(one.start + one.length, other.start) for one, other in zip(tones, tones[1:])]
        free.append((tones[-1].start + tones[-1].length, end))
        motif = [tone for tone in read(self.sound.motif.split("|")[0], size) if tone.start < size / 2]
        for start, stop in free:
            start = -(-start // 1)
            if stop - start < 3 or not motif:
                continue
            said = [
                replace(tone, start=tone.start + start, force=-0.18)
                for tone in motif
                if tone.start + tone.length <= stop - start
            ]
            found += fitted(said, self.key, self.chord_at, self.groove) if said else []
        return found

    def written(self):
        """To be read: the notes of each bar by its eighths, behind its chords."""
        names, lines = "C C# D Eb E F F# G Ab A Bb B".split(), [f"Notes moved for the chords: {self.moved}"]
        for part, tones in self.melodies.items():
            lines.append(part)
            for place, letter in enumerate(self.form):
                bars = []
                for bar in range(4 * place, 4 * place + 4):
                    first = bar * self.groove.eighths
                    signs = ["."] * self.groove.eighths
                    for tone in (tone for tone in tones if first <= tone.start < first + self.groove.eighths):
                        at, pitch = int(tone.start - first), self.key.pitch(tone.degree, tone.change)
                        signs[at] = (signs[at] if tone.start % 1 else "") + f"{names[pitch % 12]}{pitch // 12 - 1}"
                        signs[at + 1 : at + int(tone.length)] = ["-"] * (min(int(tone.length), len(signs) - at) - 1)
                    chords = "/".join(
                        names[chord.root] + ("m" if 3 in chord.tones else "")
                        for start, _, chord in self.chords
                        if bar <= start < bar + 1
                    )
                    bars.append(f"{chords}: {' '.join(signs)}")
                lines.append(f"  {letter}  " + " | ".join(bars))
        return "\n".join(lines)

    # ---- Who plays them

    def at(self, time):
        """In seconds; a little late or early, as people are."""
        late = self.groove.swing if time % 1 == 0 and time % 2 == 1 else 0
        return max(0, (time + late) * self.eighth + float(np.clip(self.random.normal(0, 0.005), -0.012, 0.012)))

    def force(self, time, base=0.74):
        """Louder on the beats, and towards the middle of a phrase."""
        size = self.groove.eighths
        accent = 0.1 if time % size == 0 else 0.05 if time % size in self.groove.strong else 0
        arc = 0.07 * np.sin(np.pi * (time / size / 4 % 1))
        return float(np.clip(base + accent + arc + self.random.normal(0, 0.025), 0.2, 1))

    def melody(self, name, tones):
        """In the octave where the instrument sings."""
        instrument = INSTRUMENTS[name]
        if not tones:
            return []
        center = instrument.low + 0.55 * (instrument.high - instrument.low)
        center = min(max(center, 67), 84) if instrument.high >= 76 else center
        mean = sum(self.key.pitch(tone.degree) for tone in tones) / len(tones)
        octave = 12 * round((center - mean) / 12)
        notes = []
        for tone in tones:
            pitch, force = self.key.pitch(tone.degree, tone.change) + octave, self.force(tone.start, 0.74 + tone.force)
            if name in REPEATING and tone.length >= 3:
                notes += [
                    Note(self.at(tone.start + i / 2), self.eighth / 2, pitch, force * (0.95 if i % 2 == 0 else 0.75))
                    for i in range(int(2 * tone.length))
                ]
                continue
            notes.append(Note(self.at(tone.start), tone.length * self.eighth, pitch, force))
        return notes

    def pattern(self, text, first=0, last=None):
        """Its signs with their times and lengths in eighths, from one bar to another."""
        bars = text.split()
        for bar in range(first, last or self.bars):
            signs = bars[bar % len(bars)]
            share = self.groove.eighths / len(signs)
            for i, sign in enumerate(signs):
                if sign not in ".-":
                    held = 1 + len(signs[i + 1 :]) - len(signs[i + 1 :].lstrip("-"))
                    yield bar * self.groove.eighths + i * share, held * share, sign

    def accompaniment(self, name, text, first=0, above=0):
        instrument = INSTRUMENTS[name]
        low = max(instrument.low, min(50 + above, instrument.high - 17))
        high = min(instrument.high, low + 19)
        notes, before, chord = [], None, None
        for time, length, sign in self.pattern(text, first):
            if self.chord_at(time) != chord:
                chord = self.chord_at(time)
                before = voiced(chord, 3, low, high, before)
            if sign in "xX":
                spread = 0.014 if instrument.kind == "plucked" else 0.004
                start, force = self.at(time), self.force(time, 0.62 + 0.14 * (sign == "X"))
                length = max(length, 1) * self.eighth
                notes += [Note(start + i * spread, length, pitch, force) for i, pitch in enumerate(before)]
            else:
                tones = before + [pitch + 12 for pitch in before]
                pitch = tones["abcdef".index(sign)]
                notes.append(Note(self.at(time), max(length, 1.5) * self.eighth, pitch, self.force(time, 0.64)))
        return notes

    def bass(self, name, text):
        instrument, notes = INSTRUMENTS[name], []
        low = max(instrument.low, 31) if instrument.low < 45 else instrument.low
        for time, length, sign in self.pattern(text):
            chord = self.chord_at(time)
            tones = {"1": 0, "8": 12, "3": chord.tones[1] if len(chord.tones) > 2 else 0, "5": 7}
            if 6 in chord.tones:
                tones["5"] = 6
            if sign == "n":
                root = self.chord_at(time + length).root
                pitch = low + (root - 1 - low) % 12
            else:
                pitch = low + (chord.root - low) % 12 + tones[sign]
            notes.append(Note(self.at(time), length * self.eighth, pitch, self.force(time, 0.78)))
        return notes

    def held_chords(self, name, phrases):
        instrument, notes, before = INSTRUMENTS[name], [], None
        low = max(instrument.low, 55)
        for start, length, chord in self.chords:
            before = voiced(chord, 3, low, min(instrument.high, low + 19), before)
            if int(start // 4) in phrases:
                time, held = start * self.groove.eighths * self.eighth, length * self.groove.eighths * self.eighth
                notes += [Note(time, held, pitch, 0.6) for pitch in before]
        return notes

    # ---- The sound

    def parts(self):
        """Each with its notes, and its place between left and right."""
        sound, half = self.sound, self.bars // 2
        chords = (sound.chords,) if isinstance(sound.chords, str) else sound.chords
        yield "lead", sound.lead, self.melody(sound.lead, self.melodies["lead"]), 0.12
        yield "answer", sound.answer, self.melody(sound.answer, self.melodies["answer"]), -0.25
        yield "chords", chords[0], self.accompaniment(chords[0], self.groove.chords), -0.5
        for name in chords[1:]:
            text = self.groove.chords
            if set(text) <= set("xX. -"):
                text = "a.b.c.b." if self.groove.eighths == 8 else "a.bc.b" if self.groove.threes else "a.b.c."
            yield "more chords", name, self.accompaniment(name, text, self.bars // 4, 12), 0.5
        yield "bass", sound.bass, self.bass(sound.bass, self.groove.bass), 0
        if sound.pad:
            phrases = [place for place, letter in enumerate(self.form) if letter == "b" or 4 * place >= half]
            yield "pad", sound.pad, self.held_chords(sound.pad, phrases), 0.25

    def fills(self):
        """Quick strokes that lead from every second phrase into the next one."""
        size = self.groove.eighths
        for bar in range(7, self.bars, 8):
            for i in range(4):
                time = (bar + 1) * size - 2 + i / 2
                yield self.at(time), self.force(time, 0.4 + 0.09 * i)

    def drum_parts(self):
        drums = self.groove.drums | self.sound.drums
        late = self.groove.late or (list(drums)[-1] if len(drums) > 2 else "")
        for place, (name, text) in enumerate(drums.items()):
            if not text:
                continue
            first = self.bars // 4 if name == late else 0
            hits = [
                (self.at(time), self.force(time, {"X": 0.85, "x": 0.62, "o": 0.36}[sign]))
                for time, _, sign in self.pattern(text, first)
            ]
            if name in FILLING and len(drums) > 2:
                hits += self.fills()
            yield name, hits, (0, 0.35, -0.4, 0.55, -0.6)[place % 5]

    def only(self, bars, start):
        """Where something is heard when only these bars are played; None where it isn't."""
        length = self.groove.eighths * self.eighth
        bar = int(start / length + 0.05)
        return start + (bars.index(bar) - bar) * length if bar in bars else None

    def render(self, bars=None):
        """A loop as it sounds the second time: what rings on from the end is heard at the beginning. Or some bars."""
        loops = bars is None
        bars = range(self.bars) if loops else bars
        seconds = len(bars) * self.groove.eighths * self.eighth + (RINGING if loops else 1)
        size = self.size if loops else int(seconds * RATE)
        mix = np.zeros((2, size))
        levels = LEVELS | {name: LEVELS.get(name, 0) + more for name, more in self.sound.levels.items()}
        for part, name, notes, side in self.parts():
            notes = [replace(note, start=start) for note in notes if (start := self.only(bars, note.start)) is not None]
            if notes:
                heard = wrapped(play(name, notes, seconds), size)
                mix += placed(heard * decibels(levels[part] - loudness(heard)), side)
        drums = np.zeros((2, size))
        for name, hits, side in self.drum_parts():
            hits = [(start, force) for time, force in hits if (start := self.only(bars, time)) is not None]
            drums += placed(wrapped(beat(name, hits, seconds), size), side)
        if drums.any():  # sparse ones stay softer than busy ones
            heard = loudness(drums)
            mix += drums * decibels(levels["drums"] + np.clip((heard + 28) / 2, -7, 1) - heard)
        mix = in_hall(mix * 0.1, self.sound.hall, -13, loops)
        return leveled(around_the_end(mix), LOUDNESS, loudness) if loops else mix


def changed(sound, usual, own):
    """What another tune has beside the game's: the description's word goes first."""
    return replace(sound, **(usual | own))


def free_rounds(sound):
    """The same tune, a tenth faster, with all its drums from the first bar."""
    more = {"tambourine": "x.x.x.xx"} if GROOVES[sound.groove].eighths == 8 else {"tambourine": "x.x.xx"}
    usual = {
        "tempo": round(1.1 * sound.tempo),
        "drums": more | sound.drums,
        "levels": sound.levels | {"drums": sound.levels.get("drums", 0) + 1.5},
    }
    return changed(sound, usual, sound.free_rounds)


def other_light(sound):
    """Chords for the same melodies that the game's tune doesn't have there: minor ones for major ones, and the other
    way round. They are chosen like those of the tune, so that no note has to move."""
    key, size = Key.named(sound.key), GROOVES[sound.groove].eighths
    strong = GROOVES[sound.groove].strong
    if not sound.harmony or "*" in "".join(sound.harmony):
        return sound.harmony
    triads = []
    for step, roman in enumerate(ROMAN):
        root, third, fifth = (key.pitch(step + up) for up in (0, 2, 4))
        if fifth - root == 7:
            triads.append((step, roman if third - root == 3 else roman.upper()))

    def beside(tones, step, name):
        """How much the melody of a bar rubs with a chord."""
        chord = key.chord(name)
        return sum(
            (3 if tone.start % size in strong or tone.length >= 3 else 0.4) * min(tone.length, 2)
            for tone in tones
            if not chord.has(key.pitch(tone.degree, tone.change))
        )

    def price(chords, bars, usual, ends):
        ways = [(b - a) % 7 for (a, _), (b, _) in zip(chords, chords[1:])]
        leading = chords[2 if ends else 3][0]
        return (
            sum(beside(tones, *chord) for tones, chord in zip(bars, chords))
            + sum(1.5 for (_, name), old in zip(chords, usual) if re.search("[ivIV]+", old)[0] == name)
            + sum((4, 0.5, 1, 0, 0.5, 0.8, 0.6)[way] for way in ways)  # a fourth up leads best
            + (5, 0.8, 5, 0.6, 0, 5, 0.4)[leading]
            + (1.5 if chords[0][1].islower() == key.is_dark else 0)
        )

    found = []
    for text, usual, ends in zip((sound.motif, sound.motif, sound.second or ""), sound.harmony, (False, True, False)):
        tones, usual = read(text, size), usual.split("|")
        if bars_in(text) != 4:
            return None
        bars = [[tone for tone in tones if tone.start // size == bar] for bar in range(4)]
        last = [triad for triad in triads if triad[0] == 0] if ends else triads
        if ends:
            bars[3] = []
        choices = itertools.product(triads, triads, triads, last)
        best = min(choices, key=lambda chords: price(chords, bars, usual, ends))
        found.append("|".join(name for _, name in best))
    return tuple(found)


def bonus_game(sound):
    """The motif in another light, on tiptoe: those who answered have it now."""
    groove = GROOVES[sound.groove]
    usual = {
        "lead": sound.answer,
        "answer": sound.lead,
        "groove": "harp song" if groove.threes else "music box" if groove.eighths == 6 else "tiptoe",
        "tempo": round(0.85 * sound.tempo) if groove.threes else min(120, round(0.9 * sound.tempo)),
        "harmony": other_light(sound),
        "drums": {},
    }
    return changed(sound, usual, sound.bonus_game)


def fanfare_of(sound, name, seed, seconds=3.3):
    """The beginning and the end of the tune with all its drums, for a great win: so long, and what rings on."""
    groove = GROOVES[sound.groove]
    bar = groove.eighths * groove.eighth(sound.tempo)
    bars = (0, 1, 2, 3) if 4 * bar < 1.25 * seconds else (0, 3)
    tempo = round(sound.tempo * max(len(bars) * bar / seconds, 1))
    return Tune(replace(sound, lead=name, tempo=tempo, pad=None), seed, "A").render(bars)


def around_the_end(sound):
    """Without what is too low to be heard. The loop has no end, so it is filtered as a circle."""
    size = sound.shape[-1]
    pitch = np.fft.rfftfreq(size, 1 / RATE)
    return np.fft.irfft(np.fft.rfft(sound) * band(38, 30000)(pitch), size)
