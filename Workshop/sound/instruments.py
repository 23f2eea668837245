"""Sampled instruments, played by FluidSynth, with what players know of theirs: how far it reaches, and how it is
held, breathed or struck. `waves.py` does the rest of what is done with samples."""
import ctypes
import functools
from dataclasses import dataclass

import numpy as np

from sound.waves import RATE

FONTS = {"fluid": "/usr/share/sounds/sf2/FluidR3_GM.sf2", "muse": "/usr/share/sounds/sf3/MuseScore_General_Full.sf3"}
BLOCK = 64  # samples; FluidSynth begins notes at their edges


@dataclass(frozen=True)
class Instrument:
    program: int
    low: int  # the lowest and the highest note that sound well
    high: int
    kind: str  # see HELD
    font: str = "fluid"
    bank: int = 0


# How long notes are held, as a part of their length, and whether they swell and tremble.
HELD = {
    "plucked": (1.6, False),
    "struck": (2.5, False),
    "keys": (0.9, False),
    "short": (0.5, False),
    "wind": (0.93, True),
    "brass": (0.88, True),
    "bowed": (0.97, True),
    "sliding": (1.0, True),
    "voices": (1.0, False),
}

INSTRUMENTS = {
    # ---- keys
    "piano": Instrument(0, 33, 96, "keys"),
    "honky-tonk": Instrument(3, 36, 96, "keys"),
    "electric piano": Instrument(4, 36, 96, "keys"),
    "harpsichord": Instrument(6, 36, 88, "keys"),
    "clavinet": Instrument(7, 36, 84, "short"),
    "organ": Instrument(16, 36, 96, "keys"),
    "church organ": Instrument(19, 36, 96, "keys"),
    "reed organ": Instrument(20, 36, 88, "keys"),
    "accordion": Instrument(21, 48, 93, "keys"),
    "harmonica": Instrument(22, 60, 96, "wind"),
    "concertina": Instrument(23, 52, 93, "keys"),
    # ---- struck
    "celesta": Instrument(8, 60, 108, "struck", "muse"),
    "glockenspiel": Instrument(9, 72, 108, "struck"),
    "music box": Instrument(10, 60, 103, "struck"),
    "vibraphone": Instrument(11, 53, 89, "struck"),
    "marimba": Instrument(12, 45, 96, "struck"),
    "xylophone": Instrument(13, 65, 108, "struck"),
    "tubular bells": Instrument(14, 55, 84, "struck"),
    "dulcimer": Instrument(15, 50, 88, "struck"),
    "kalimba": Instrument(108, 55, 91, "struck"),
    "steel drums": Instrument(114, 55, 88, "struck"),
    "tinkle bell": Instrument(112, 72, 103, "struck"),
    "agogo": Instrument(113, 60, 96, "struck"),
    "wood block": Instrument(115, 55, 90, "struck"),
    "taiko": Instrument(116, 36, 67, "struck"),
    "tom": Instrument(117, 40, 72, "struck"),
    "timpani": Instrument(47, 38, 57, "struck", "muse"),
    # ---- plucked
    "guitar": Instrument(24, 40, 84, "plucked"),
    "steel guitar": Instrument(25, 40, 84, "plucked"),
    "jazz guitar": Instrument(26, 40, 84, "plucked"),
    "electric guitar": Instrument(27, 40, 86, "plucked"),
    "muted guitar": Instrument(28, 40, 84, "short"),
    "overdriven guitar": Instrument(29, 40, 86, "bowed"),
    "ukulele": Instrument(24, 60, 86, "plucked"),
    "mandolin": Instrument(25, 55, 91, "plucked"),
    "oud": Instrument(24, 43, 77, "plucked"),
    "charango": Instrument(25, 60, 91, "plucked"),
    "harp": Instrument(46, 33, 103, "plucked", "muse"),
    "pizzicato": Instrument(45, 36, 93, "plucked"),
    "sitar": Instrument(104, 48, 84, "plucked"),
    "banjo": Instrument(105, 50, 88, "plucked"),
    "pipa": Instrument(106, 52, 88, "plucked"),
    "koto": Instrument(107, 50, 88, "plucked"),
    "lute": Instrument(24, 43, 79, "plucked"),
    # ---- basses
    "upright bass": Instrument(32, 28, 55, "plucked"),
    "bass guitar": Instrument(33, 28, 57, "plucked"),
    "picked bass": Instrument(34, 28, 57, "plucked"),
    "fretless bass": Instrument(35, 28, 57, "plucked"),
    "slap bass": Instrument(36, 28, 57, "keys"),
    "synth bass": Instrument(38, 24, 57, "keys"),
    # ---- bowed
    "violin": Instrument(40, 55, 96, "bowed", "muse"),
    "fiddle": Instrument(110, 55, 93, "bowed"),
    "erhu": Instrument(110, 60, 88, "sliding"),
    "viola": Instrument(41, 48, 84, "bowed", "muse"),
    "cello": Instrument(42, 36, 76, "bowed", "muse"),
    "double bass": Instrument(43, 28, 55, "bowed", "muse"),
    "tremolo strings": Instrument(44, 40, 93, "voices"),
    "strings": Instrument(48, 36, 96, "voices"),
    "slow strings": Instrument(49, 36, 96, "voices"),
    "synth strings": Instrument(50, 36, 96, "voices"),
    # ---- voices and pads
    "choir": Instrument(52, 48, 81, "voices"),
    "voices": Instrument(53, 48, 81, "voices"),
    "pad": Instrument(89, 36, 91, "voices"),
    "glass pad": Instrument(92, 48, 96, "voices"),
    "halo": Instrument(94, 48, 91, "voices"),
    "crystal": Instrument(98, 55, 103, "struck"),
    "atmosphere": Instrument(99, 48, 96, "struck"),
    "stars": Instrument(103, 55, 96, "voices"),
    # ---- brass
    "trumpet": Instrument(56, 55, 84, "brass", "muse"),
    "trombone": Instrument(57, 40, 72, "brass", "muse"),
    "tuba": Instrument(58, 28, 58, "brass", "muse"),
    "muted trumpet": Instrument(59, 55, 84, "brass"),
    "horn": Instrument(60, 41, 77, "brass", "muse"),
    "brass": Instrument(61, 40, 84, "brass", "muse"),
    "synth brass": Instrument(62, 40, 88, "brass"),
    # ---- reeds and pipes
    "soprano saxophone": Instrument(64, 56, 87, "wind"),
    "alto saxophone": Instrument(65, 49, 80, "wind"),
    "tenor saxophone": Instrument(66, 44, 76, "wind"),
    "baritone saxophone": Instrument(67, 36, 68, "wind"),
    "oboe": Instrument(68, 58, 89, "wind", "muse"),
    "english horn": Instrument(69, 52, 80, "wind"),
    "bassoon": Instrument(70, 34, 70, "wind", "muse"),
    "clarinet": Instrument(71, 50, 88, "wind", "muse"),
    "bass clarinet": Instrument(71, 38, 65, "wind", "muse"),
    "suona": Instrument(111, 60, 86, "wind"),
    "duduk": Instrument(69, 52, 76, "sliding"),
    "bagpipe": Instrument(109, 55, 81, "wind"),
    "piccolo": Instrument(72, 74, 104, "wind", "muse"),
    "flute": Instrument(73, 60, 96, "wind", "muse"),
    "recorder": Instrument(74, 65, 96, "wind"),
    "pan pipes": Instrument(75, 55, 91, "wind"),
    "bottles": Instrument(76, 55, 88, "wind"),
    "shakuhachi": Instrument(77, 55, 86, "sliding"),
    "whistle": Instrument(78, 72, 98, "wind"),  # somebody's lips
    "tin whistle": Instrument(74, 72, 95, "wind"),
    "ocarina": Instrument(79, 60, 93, "wind"),
    "kazoo": Instrument(111, 58, 79, "wind"),
    # ---- synthesizers
    "square": Instrument(80, 48, 96, "keys"),
    "saw": Instrument(81, 48, 96, "keys"),
    "theremin": Instrument(78, 60, 91, "sliding"),
    "slide guitar": Instrument(26, 50, 84, "sliding"),
    "pedal steel": Instrument(27, 50, 84, "sliding"),
    "didgeridoo": Instrument(57, 28, 45, "sliding", "muse"),  # a trombone where no trombone goes
    "toy piano": Instrument(8, 67, 98, "keys"),
    "calliope": Instrument(82, 60, 93, "keys"),  # a fairground's organ
}

# Keys of drum kits, by the kits' programs.
KITS = {
    0: (
        "kick 36, rim 37, snare 38, clap 39, low tom 41, hat 42, floor tom 43, pedal hat 44, tom 45, open hat 46,"
        " high tom 48, crash 49, ride 51, china 52, ride bell 53, tambourine 54, splash 55, cowbell 56, vibraslap 58,"
        " bongo 60, low bongo 61, muted conga 62, conga 63, low conga 64, timbale 65, low timbale 66, agogo bell 67,"
        " low agogo bell 68, cabasa 69, maracas 70, samba whistle 71, guiro 73, claves 75, block 76, low block 77,"
        " cuica 78, low cuica 79, muted triangle 80, triangle 81, shaker 82, sleigh bells 83, bell tree 84,"
        " castanets 85, muted surdo 86, surdo 87"
    ),
    16: "power kick 36, power snare 38",
    25: "electro kick 36, electro snare 38, electro clap 39, electro hat 42, electro open hat 46",
    40: "soft kick 36, brush 38, brush slap 39, brush swirl 40",
    48: "concert drum 36, concert snare 38, concert cymbals 59",
}
DRUMS = {
    entry.rsplit(" ", 1)[0]: (kit, int(entry.rsplit(" ", 1)[1]))
    for kit, names in KITS.items()
    for entry in names.split(", ")
} | {  # a note of an instrument
    "taiko drum": ("taiko", 48),
    "high taiko": ("taiko", 60),
    "bodhran": ("tom", 45),
    "high bodhran": ("tom", 52),
    "timpani drum": ("timpani", 43),
    "anvil": ("agogo", 76),
}


@dataclass(frozen=True)
class Note:
    start: float  # in seconds
    length: float
    pitch: int  # 60 is the middle C
    force: float = 0.8  # up to 1


@functools.cache
def synthesizer():
    """The library, and the settings of each synthesizer."""
    library = ctypes.CDLL("libfluidsynth.so.3")
    for name in ("new_fluid_settings", "new_fluid_synth"):
        getattr(library, name).restype = ctypes.c_void_p
    settings = ctypes.c_void_p(library.new_fluid_settings())
    for name, value in {"synth.sample-rate": float(RATE), "synth.gain": 0.5}.items():
        library.fluid_settings_setnum(settings, name.encode(), ctypes.c_double(value))
    for name, value in {
        "synth.reverb.active": 0,  # waves.py has the hall
        "synth.chorus.active": 0,
        "synth.dynamic-sample-loading": 1,
        "synth.polyphony": 128,
    }.items():
        library.fluid_settings_setint(settings, name.encode(), value)
    return library, settings


def perform(font, bank, program, events, seconds):
    """Mono. Events are a time, the name of a call, and what it gets. Each time another synthesizer plays, as one that
    has played before sounds a little different."""
    library, settings = synthesizer()
    synth = ctypes.c_void_p(library.new_fluid_synth(settings))
    loaded = library.fluid_synth_sfload(synth, FONTS[font].encode(), 0)
    if loaded < 0:
        raise SystemExit("The instruments are missing: xargs apt-get install -y < Workshop/sound/packages.txt")
    library.fluid_synth_program_select(synth, 0, loaded, bank, program)
    size = -(-int(seconds * RATE) // BLOCK) * BLOCK
    sound, written = np.zeros((2, size), dtype=np.float32), 0

    def write_until(end):
        nonlocal written
        end = min(end // BLOCK * BLOCK, size)
        if end > written:
            left, right = (row.ctypes.data_as(ctypes.c_void_p) for row in sound)
            library.fluid_synth_write_float(synth, end - written, left, written, 1, right, written, 1)
            written = end

    for time, name, *arguments in sorted(events, key=lambda event: event[0]):
        write_until(int(time * RATE))
        getattr(library, f"fluid_synth_{name}")(synth, 0, *arguments)
    write_until(size)
    library.delete_fluid_synth(synth)
    return sound.mean(0).astype(float)


EXPRESSION, TREMBLE, MIDDLE = 11, 1, 8192


def events_of(kind, notes):
    held, swells = HELD[kind]
    previous = None
    for note in notes:
        end = note.start + max(note.length * held, 0.05)
        yield note.start, "noteon", note.pitch, max(1, min(127, int(127 * note.force)))
        yield end, "noteoff", note.pitch
        if swells:
            yield note.start - 0.001, "cc", EXPRESSION, 104
            yield note.start - 0.001, "cc", TREMBLE, 0
            if note.length > 0.35:
                yield from (
                    (note.start + part * note.length, "cc", EXPRESSION, value)
                    for part, value in ((0.15, 110), (0.3, 118), (0.45, 124), (0.7, 116), (0.85, 104))
                )
                yield note.start + 0.22, "cc", TREMBLE, 28
        if kind == "sliding":
            step = 0 if previous is None else max(-2, min(2, previous - note.pitch))
            if step == 0:
                step = -1
            for part in range(9):
                bend = MIDDLE + int(step * 4096 * (1 - part / 8) ** 1.5)
                yield note.start + 0.011 * part, "pitch_bend", min(bend, 16383)
        previous = note.pitch


def play(name, notes, seconds):
    """Notes beyond the instrument's range are played in the next octave that it has."""
    instrument = INSTRUMENTS[name]

    def reachable(pitch):
        while pitch < instrument.low:
            pitch += 12
        while pitch > instrument.high:
            pitch -= 12
        return pitch

    notes = [Note(note.start, note.length, reachable(note.pitch), note.force) for note in notes]
    events = list(events_of(instrument.kind, notes))
    return perform(instrument.font, instrument.bank, instrument.program, events, seconds)


def beat(name, hits, seconds):
    """Of a drum: hits are times with their force."""
    program, key = DRUMS[name]
    if isinstance(program, str):
        return play(program, [Note(time, 0.3, key, force) for time, force in hits], seconds)
    events = [(time, "noteon", key, max(1, min(127, int(127 * force)))) for time, force in hits]
    events += [(time + 0.1, "noteoff", key) for time, _ in hits]
    return perform("fluid", 128, program, events, seconds)
