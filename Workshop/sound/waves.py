"""What is done with samples: filters, halls, loudness. Sounds are arrays of samples, mono, or stereo with two rows."""
import functools

import numpy as np

RATE = 48000


def times(seconds):
    return np.arange(int(seconds * RATE)) / RATE


def round_size(seconds):
    """The next number of samples that is quickly transformed: a product of 2, 3 and 5."""
    wanted = int(seconds * RATE)
    return min(
        (2**a * 3**b * 5**c for a in range(5, 23) for b in range(7) for c in range(5)),
        key=lambda n: abs(n - wanted),
    )


@functools.cache
def room_for(count):
    """The next larger one of those numbers, for what has silence behind it."""
    return min(
        size for b in range(5) for c in range(4) for a in range(23) if (size := 2**a * 3**b * 5**c) >= count
    )


def decibels(level):
    return 10 ** (level / 20)


def filtered(sound, response):
    """`response` says how loud each frequency stays."""
    size = sound.shape[-1]
    padded = room_for(size + RATE // 20)
    return np.fft.irfft(np.fft.rfft(sound, padded) * response(np.fft.rfftfreq(padded, 1 / RATE)), padded)[..., :size]


def band(low, high, slope=2):
    """A response that fades below the one frequency and above the other."""
    return (
        lambda pitch: 1
        / (1 + (low / np.maximum(pitch, 1)) ** (2 * slope)) ** 0.5
        / (1 + (pitch / high) ** (2 * slope)) ** 0.5
    )


def faded(sound, begin=0.001, end=0.01):
    """So that it neither begins nor ends with a click."""
    sound = np.array(sound, dtype=float)
    for seconds, part in ((begin, slice(None)), (end, slice(None, None, -1))):
        count = min(int(seconds * RATE), sound.shape[-1])
        sound[..., part][..., :count] *= np.sin(np.linspace(0, np.pi / 2, count)) ** 2
    return sound


def trimmed(sound, before=-24, after=-44):
    """Without what is that much softer than the rest, at the beginning and at the end."""
    level = np.abs(np.atleast_2d(sound)).max(0)
    if not level.any():
        return sound
    first = np.flatnonzero(level > decibels(before) * level.max())[0]
    last = np.flatnonzero(level > decibels(after) * level.max())[-1]
    return sound[..., max(0, first - 96) : last + 1]


def mixed(*parts):
    """Of pairs of a start in seconds and a sound, mono or stereo."""
    wide = any(sound.ndim == 2 for _, sound in parts)
    size = max(int(start * RATE) + sound.shape[-1] for start, sound in parts)
    result = np.zeros((2, size) if wide else size)
    for start, sound in parts:
        first = int(start * RATE)
        result[..., first : first + sound.shape[-1]] += sound
    return result


def wrapped(sound, size):
    """What lies beyond the end is heard at the beginning, as when the piece is played a second time."""
    turns = -(-sound.shape[-1] // size)
    padded = np.zeros((*sound.shape[:-1], turns * size))
    padded[..., : sound.shape[-1]] = sound
    return padded.reshape(*sound.shape[:-1], turns, size).sum(-2)


def placed(sound, side):
    """Mono to stereo: −1 is left, 1 right."""
    angle = (side + 1) * np.pi / 4
    return np.outer([np.cos(angle), np.sin(angle)], sound) * 2**0.5


@functools.cache
def echo(seconds):
    """Of a hall: noise that dies away, the high parts first."""
    noise = np.random.default_rng(1).standard_normal((2, int(1.6 * seconds * RATE)))
    time = np.arange(noise.shape[1]) / RATE
    bright = filtered(noise * np.exp(-time * 9 / seconds), band(220, 5200, 1))
    dark = filtered(noise * np.exp(-time * 5.5 / seconds), band(180, 2200, 1))
    tail = (bright + dark) * np.clip((time - 0.012) / 0.01, 0, 1)
    return tail / np.sqrt((tail**2).sum(1, keepdims=True))


def in_hall(sound, seconds=1.2, level=-12, loops=False):
    """Stereo. What loops has the hall of its end at its beginning."""
    sound = np.atleast_2d(sound)
    tail = echo(seconds)
    size = sound.shape[1] + tail.shape[1]
    padded = room_for(size)
    wet = np.fft.irfft(np.fft.rfft(sound, padded) * np.fft.rfft(tail, padded), padded)[:, :size]
    if loops:
        return sound + decibels(level) * wrapped(wet, sound.shape[1])
    wet *= decibels(level)
    wet[:, : sound.shape[1]] += sound
    return wet


# ---- Loudness, as EBU R 128 has it


@functools.lru_cache(8)
def weight(size):
    """How loud the ear finds each frequency: the two filters of ITU-R BS.1770, for 48 kHz."""
    step = np.exp(-2j * np.pi * np.fft.rfftfreq(size, 1 / RATE) / RATE)

    def response(over, under):
        return np.polyval(over[::-1], step) / np.polyval(under[::-1], step)

    shelf = response((1.53512485958697, -2.69169618940638, 1.19839281085285), (1, -1.69065929318241, 0.73248077421585))
    return np.abs(shelf * response((1, -2, 1), (1, -1.99004745483398, 0.99007225036621)))


def blocks(sound, window=0.4, step=0.1):
    """The energy in each block of 0.4 seconds. A shorter sound has silence around it."""
    sound = np.atleast_2d(sound)
    length, hop = int(window * RATE), int(step * RATE)
    padded = room_for(sound.shape[1] + length)
    heard = np.fft.irfft(np.fft.rfft(sound, padded) * weight(padded), padded)[:, : max(sound.shape[1], length)]
    sums = np.concatenate(([0], np.cumsum((heard**2).sum(0) * (2 if len(sound) == 1 else 1))))
    starts = np.arange(0, len(sums) - length, hop)
    return np.maximum((sums[starts + length] - sums[starts]) / length, 1e-12)


def in_lufs(energy):
    return -0.691 + 10 * np.log10(energy)


def loudness(sound):
    """Of music: the mean of what isn't silence or far below the rest. Mono counts as heard from both sides."""
    energy = blocks(sound)
    energy = energy[in_lufs(energy) > -70]
    if not energy.size:
        return -70.0
    return float(in_lufs(energy[in_lufs(energy) > in_lufs(energy.mean()) - 10].mean()))


def loudest(sound):
    """Of an effect: its loudest 0.4 seconds."""
    return float(in_lufs(blocks(sound, step=0.02).max()))


def peak(sound):
    """In decibels, between the samples, too."""
    length, edge = 1 << 15, 128  # edges of a part ring, so parts overlap
    sound = np.pad(np.atleast_2d(sound), ((0, 0), (edge, edge)))
    highest = np.abs(sound).max(initial=1e-6)
    for first in range(0, sound.shape[1] - 2 * edge, length - 2 * edge):
        part = sound[:, first : first + length]
        if np.abs(part).max() > 0.5 * highest:  # else nothing between its samples can be higher
            finer = 4 * np.fft.irfft(np.fft.rfft(part, length), 4 * length)
            highest = max(highest, np.abs(finer[:, 4 * edge : -4 * edge]).max())
    return float(20 * np.log10(highest))


def leveled(sound, wanted, measure=loudest, limit=-1.6):
    """At that loudness, or as loud as its peaks allow."""
    sound = sound * decibels(wanted - measure(sound))
    return sound * decibels(min(0, limit - peak(sound)))


def limited(sound, ceiling=-4):
    """Peaks are rounded off, so that short sounds can be loud."""
    top = decibels(ceiling)
    return np.tanh(sound / top) * top
