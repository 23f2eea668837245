#!/usr/bin/env python3
"""Makes the sample game's sounds. They are in the repository too; run this after a change here."""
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


def bell(time, pitch, fade):
    return ring(time, pitch, fade) + 0.4 * ring(time, 2.76 * pitch, fade / 3) + 0.2 * ring(time, 5.4 * pitch, fade / 6)


def notes(time, pitches, interval, fade):
    """Bells one after the other; the last one rings longest."""
    started = pitches[: int(time / interval) + 1]
    return 0.3 * sum(
        bell(time - i * interval, pitch, fade * (2 if i == len(pitches) - 1 else 1)) for i, pitch in enumerate(started)
    )


def coins(time):
    """A handful of coins that fall on each other."""
    falls = [(0.045 * i + 0.02 * math.sin(7 * i), 3100 + 900 * math.sin(5 * i)) for i in range(16)]
    return 0.28 * sum(bell(time - start, pitch, 0.035) for start, pitch in falls if start <= time)


def credited(time):
    return notes(time, [1047, 1319, 1568, 2093], 0.07, 0.15)


def level_up(time):
    return notes(time, [523, 659, 784, 1047, 784, 1047, 1319], 0.11, 0.2)


def free_rounds(time):
    return notes(time, [784, 988, 1175, 988, 1568], 0.1, 0.18)


def collected(time):
    return 0.6 * coins(time) + 0.7 * notes(time, [1319, 1760], 0.12, 0.2)


def drum(time, pitch, fade):
    return ring(time, pitch * (1 + 1.5 * math.exp(-time / 0.015)), fade) + 0.2 * random.uniform(-1, 1) * math.exp(
        -time / 0.006
    )


def reel_stop(time):
    return 0.8 * drum(time, 95, 0.05) + 0.15 * ring(time, 900, 0.01)


def line_win(time):
    return notes(time, [659, 784, 988, 1319], 0.08, 0.18)


def scatter(time):
    return notes(time, [1568, 2093], 0.06, 0.2) + 0.3 * drum(time, 140, 0.08)


def suspense(time):
    """Faster and faster."""
    beat = 0.16 - 0.05 * time
    return 0.6 * drum(time % beat, 110 + 60 * time, 0.05)


def stampede(time):
    """A herd comes near, and one of it calls."""
    hooves = sum(drum((time + shift) % 0.23, pitch, 0.03) for shift, pitch in ((0, 70), (0.07, 85), (0.15, 62)))
    call = (
        math.sin(math.tau * (130 * time - 14 * time * time)) * max(0, math.sin(math.pi * (time - 0.5) / 0.9))
        if time > 0.5
        else 0
    )
    return 0.3 * min(1, 0.3 + time) * hooves + 0.35 * call


def spark(time):
    """A crackle that dies away."""
    return 0.5 * random.uniform(-1, 1) * math.exp(-time / 0.18) * (math.sin(math.tau * 31 * time) > 0) + 0.2 * ring(
        time, 90, 0.2
    )


def whirl(time):
    """A wheel that slows down: its pegs tick further and further apart."""
    turn = 26 * (1 - math.exp(-0.7 * time))
    since = (turn % 1) / max(18.2 * math.exp(-0.7 * time), 0.5)
    return 0.5 * ring(since, 1700, 0.006) + 0.3 * ring(since, 700, 0.012)


def swoosh(time):
    return 0.5 * random.uniform(-1, 1) * math.sin(math.pi * min(time / 0.8, 1)) ** 2 * 0.6 + 0.3 * ring(
        time, 300 + 900 * time, 0.5
    )


def scratch(time):
    """A coin goes to and fro over a card."""
    return 0.35 * random.uniform(-1, 1) * abs(math.sin(math.pi * time / 0.17)) ** 0.6 * min(1, (0.85 - time) / 0.1)


def dice(time):
    """Two dice knock on the table, ever softer and faster."""
    knocks = [(0.55 * (1 - 0.72**i), 0.85**i, 1500 + 400 * math.sin(5 * i)) for i in range(12)]
    return 0.5 * sum(
        loudness * (ring(time - start, pitch, 0.008) + 0.7 * ring(time - start, 0.4 * pitch, 0.012))
        for start, loudness, pitch in knocks
        if start <= time
    )


def fanfare(time):
    """Trumpets, one above the other."""

    def trumpet(start, pitch, length):
        since = time - start
        if not 0 <= since < length:
            return 0
        tone = sum(math.sin(math.tau * pitch * part * since) / part for part in range(1, 7))
        return tone * min(1, since / 0.02, (length - since) / 0.05)

    return 0.16 * sum(
        trumpet(*note)
        for note in (
            (0, 392, 0.16),
            (0.16, 392, 0.1),
            (0.26, 523, 0.2),
            (0.46, 659, 0.2),
            (0.66, 784, 0.7),
            (0.66, 523, 0.7),
            (0.66, 659, 0.7),
        )
    )


def jig(time):
    """Two parts of a dance in six eight time, plucked over a drone and a drum."""
    melody = (
        7,
        4,
        7,
        9,
        7,
        4,
        2,
        4,
        7,
        4,
        2,
        0,
        7,
        4,
        7,
        9,
        11,
        12,
        11,
        9,
        7,
        4,
        2,
        0,
        12,
        11,
        12,
        14,
        12,
        9,
        7,
        9,
        7,
        4,
        2,
        4,
        7,
        9,
        11,
        12,
        9,
        7,
        4,
        2,
        4,
        0,
        0,
        0,
    )
    eighth = 0.2
    beat = int(time / eighth)
    tune = sum(
        bell(time - i * eighth, 392 * 2 ** (melody[i % len(melody)] / 12), 0.12)
        for i in range(max(0, beat - 2), beat + 1)
    )
    bass = ring(time % (3 * eighth), 98 if beat // 12 % 2 == 0 else 131, 0.25)
    return 0.22 * tune + 0.25 * bass + 0.12 * drum(time % (3 * eighth), 80, 0.04)


def magic(time):
    return notes(time, [1047, 1319, 1568, 1865, 2093, 2637], 0.05, 0.2)


def sigh(time):
    return 0.4 * math.sin(math.tau * (420 * time - 90 * time * time)) * math.sin(math.pi * min(time / 0.9, 1))


def hop(time):
    return 0.5 * math.sin(math.tau * (300 * time + 900 * time * time)) * math.exp(-time / 0.1) + 0.3 * drum(
        time, 110, 0.05
    )


def squeak(time, pitch, rise, length):
    """A small creature is glad, and its voice trembles."""
    voice = math.sin(math.tau * (pitch * time + rise * time * time) + 1.6 * math.sin(math.tau * 22 * time))
    return 0.55 * voice * math.sin(math.pi * min(time / length, 1)) ** 0.7


def bang(time):
    """A firework far up, and its sparks."""
    sparks = random.uniform(-1, 1) * (0.35 if random.random() < 0.08 else 0) * math.exp(-abs(time - 0.35) / 0.18)
    return 0.9 * drum(time, 62, 0.16) + 0.7 * random.uniform(-1, 1) * math.exp(-time / 0.07) + sparks


def clock(time):
    """It says tick, and tock."""
    since, pitch = time % 0.5, 2100 if time < 0.5 else 1500
    return 0.5 * ring(since, pitch, 0.008) + 0.35 * ring(since, 0.45 * pitch, 0.016)


def write(name, sound, seconds, rate=RATE):
    random.seed(7)  # the same bytes each time
    frames = bytearray()
    for i in range(int(seconds * rate)):
        fade_out = min(1, (seconds - i / rate) / 0.01)
        frames += struct.pack("<h", int(28000 * max(-1, min(1, sound(i / rate) * fade_out))))
    with wave.open(os.path.join(os.path.dirname(os.path.abspath(__file__)), name), "wb") as file:
        file.setnchannels(1)
        file.setsampwidth(2)
        file.setframerate(rate)
        file.writeframes(frames)


if __name__ == "__main__":
    write("button_click.wav", click, 0.14)
    write("coins.wav", coins, 0.95)
    write("Coins_Credited.wav", credited, 0.9)
    write("Gift_Level_Up.wav", level_up, 1.4)
    write("Gift_Free_Rounds.wav", free_rounds, 1.1)
    write("DB_collect.wav", collected, 0.95)
    write("cards_scratched.wav", scratch, 0.85)
    write("bonus_dice_roll.wav", dice, 0.9, RATE // 2)
    write("firework_bang.wav", bang, 0.8, RATE // 4)
    write("generic_mechanicalslots_sfx_Scatter_Icon.wav", scatter, 0.7)
    for name, sound, seconds in (
        ("SB_tick", lambda time: 0.6 * ring(time, 1700, 0.006) + 0.3 * ring(time, 700, 0.012), 0.05),
        ("SB_wheel_bounce", lambda time: drum(time, 120, 0.09), 0.4),
        ("SB_electric", spark, 0.7),
        ("SB_Light", lambda time: 0.7 * bell(time, 1568, 0.08), 0.3),
        ("SB_flying_multiplier_moves", swoosh, 0.9),
        ("SB_wheel_decelerate", whirl, 4.5),
        ("SB_wheel_spin_finished", credited, 0.9),
        ("SB_collect", collected, 0.95),
        ("QZ_startspin", free_rounds, 1.1),
        ("QZ_congrats", level_up, 1.4),
    ):
        write(f"{name}.wav", sound, seconds)
    for name, sound, seconds in (
        ("DB_button", click, 0.14),
        ("DB_reel_stop", reel_stop, 0.2),
        ("DB_winning_line", line_win, 0.9),
        ("DB_day_blink", lambda time: 0.5 * bell(time, 1319, 0.04), 0.1),
        ("DB_day_chosen", scatter, 0.7),
        ("DB_congr_popup", level_up, 1.4),
        ("DB_sparkle_animation", lambda time: notes(time, [2093, 2637, 3136], 0.05, 0.12), 0.5),
        ("DB_stop_daily_bonus", swoosh, 0.9),
        ("SB_enter", swoosh, 0.9),
        ("SB_startspin", free_rounds, 1.1),
        ("SB_bellring", lambda time: 0.6 * bell(time, 1047, 0.5), 1.2),
        ("SB_slot_bounce", reel_stop, 0.2),
        ("SB_slot_decelerate", whirl, 5.5),
    ):
        write(f"{name}.wav", sound, seconds)
    write("silence.wav", lambda time: 0, 0.5, 8000)
    write("TournamentsWinPopup.wav", fanfare, 1.4)
    write("MoneyFlare.wav", collected, 0.95)
    write(
        "rozoduzederu_bonus_summary.wav", lambda time: notes(time, [523, 659, 784, 1047, 1319, 1568], 0.06, 0.22), 1.1
    )
    write("BonusAlertAppearance.wav", level_up, 1.4)
    write("BonusSupportAppearance.wav", credited, 0.9)
    write("BonusDistributionClick.wav", collected, 0.95)
    for name, sound, seconds in (
        ("reel_stop", reel_stop, 0.2),
        ("win", line_win, 0.9),
        ("scatter", scatter, 0.6),
        ("suspense", suspense, 1.2),
    ):
        write(f"slots_{name}.wav", sound, seconds)
    for name, sound, seconds in (
        ("ScatterBigBuffEnter", stampede, 1.5),
        ("ScatterWinSnd", credited, 0.9),
    ):
        write(f"../Games/zavevir/zavevir_sfx_scatter_{name}.wav", sound, seconds)
    for name, sound, seconds in (
        ("jig", jig, 9.6),
        ("flight", swoosh, 0.8),
        ("magic", magic, 0.9),
        ("sigh", sigh, 0.9),
        ("hop", hop, 0.4),
        ("call", lambda time: notes(time, [784, 1175], 0.12, 0.2), 0.6),
    ):
        write(f"../Games/_miniGame_vurivezuriVavur/mini_game_{name}.wav", sound, seconds, 11025)
    for number, (pitch, rise, length) in enumerate(
        ((900, 900, 0.3), (1300, -700, 0.26), (750, 1700, 0.34), (1100, 300, 0.22))
    ):
        write(
            f"../Games/vuzovudirurur/VuzovuDirururCuteSound{number + 1}.wav",
            lambda time, pitch=pitch, rise=rise, length=length: squeak(time, pitch, rise, length),
            length,
            11025,
        )
    write("../Games/devadiro/devadiro_tick.wav", clock, 1, 11025)
    write("../Games/rivovurozevur/rivovurozevur_stampede.wav", stampede, 1.5, 11025)
    write(
        "../Games/rivovurozevur/rivovurozevur_birds.wav",
        lambda time: 0.7 * squeak(time % 0.3, 1500, -900, 0.26),
        0.9,
        11025,
    )
