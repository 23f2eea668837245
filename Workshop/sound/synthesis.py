"""Sounds from nothing: noise, tones, voices, and what is struck."""
import numpy as np

from sound.waves import RATE, band, filtered, mixed, times


def hiss(seconds, low, high, seed=0, slope=2):
    """Noise between two frequencies, as loud as a sine."""
    noise = np.random.default_rng(seed).standard_normal(int(seconds * RATE))
    sound = filtered(noise, band(low, high, slope))
    return 0.7 * sound / max(np.sqrt((sound**2).mean()), 1e-9)


def along(seconds, *points):
    """A line through pairs of a time and a value."""
    return np.interp(times(seconds), *zip(*points))


def tone(pitch, shape=np.sin):
    """Of a pitch that changes, sample by sample."""
    return shape(2 * np.pi * np.cumsum(pitch) / RATE)


def buzz(phase):
    """As vocal cords, strings and reeds have it: all partials."""
    return 1 - (phase / np.pi) % 2


def ring(seconds, pitch, fade):
    time = times(seconds)
    return np.sin(2 * np.pi * pitch * time) * np.exp(-time / fade)


def struck(seconds, pitch, partials):
    """Partials by their pitch, loudness and fading."""
    return sum(level * ring(seconds, pitch * part, fade) for part, level, fade in partials if pitch * part < 18000)


def dying(seconds, fade, attack=0.002):
    time = times(seconds)
    return np.minimum(time / attack, 1) * np.exp(-time / fade)


def throat(pitch, formants, breath=0.06, growl=0):
    """A voice of that changing pitch, through a mouth that rings at pairs of a frequency and a loudness."""
    time = np.arange(len(pitch)) / RATE
    sound = tone(pitch * (1 + 0.012 * np.sin(33 * time)), buzz)
    if growl:
        sound = sound * (1 - growl * (0.5 + 0.5 * np.sin(2 * np.pi * 27 * time + np.sin(9 * time))))
    sound = sound + breath * np.random.default_rng(3).standard_normal(len(pitch))

    def mouth(frequency):
        return sum(level / (1 + ((frequency - place) / (0.14 * place + 40)) ** 2) for place, level in formants) + 0.01

    return filtered(sound, mouth)


def call(points, formants, seconds=None, breath=0.06, growl=0, swell=0.05):
    """An animal's call: its pitch by the time, louder in the middle."""
    seconds = seconds or points[-1][0]
    time = times(seconds)
    shape = np.minimum(time / swell, 1) * np.minimum((seconds - time) / (0.3 * seconds), 1) ** 1.2
    return throat(along(seconds, *points), formants, breath, growl) * shape


def again(sound, starts, levels=None):
    return mixed(*((start, sound * (levels[i] if levels else 1)) for i, start in enumerate(starts)))


def drop(pitch=900, seconds=0.16):
    """Water that falls into water: its bubble sings upwards."""
    return tone(pitch * (1 + 1.3 * times(seconds) / seconds)) * dying(seconds, 0.035, 0.004)
