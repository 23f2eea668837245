"""What things and animals sound like: thunder, hooves, a frog. Each function gives a mono sound of two seconds at
most; its name, with spaces, is what descriptions call it."""
import numpy as np

from sound.instruments import beat
from sound.synthesis import again, along, buzz, call, drop, dying, hiss, ring, struck, throat, tone
from sound.waves import RATE, band, filtered, mixed, times

# ---- Weather and water


def thunder():
    seconds = 1.9
    crack = hiss(seconds, 300, 5000, 1) * dying(seconds, 0.07)
    rolls = along(seconds, (0, 0.2), (0.08, 1), (0.35, 0.5), (0.55, 0.95), (0.9, 0.4), (1.15, 0.55), (1.9, 0))
    return 0.8 * crack + 1.4 * hiss(seconds, 40, 260, 2) * rolls


def lightning():
    seconds = 0.9
    crackle = (np.random.default_rng(4).random(int(seconds * RATE)) < 0.004).astype(float)
    return hiss(seconds, 900, 9000, 5) * dying(seconds, 0.05) + 3 * filtered(crackle, band(600, 9000)) * dying(
        seconds, 0.3
    )


def wind():
    seconds = 1.8
    gust = along(seconds, (0, 0.15), (0.7, 1), (1.1, 0.6), (1.8, 0))
    low, high = hiss(seconds, 250, 500, 6, 4), hiss(seconds, 600, 1100, 7, 4)
    return gust * (low * (1 - gust) + high * gust)


def waves():
    seconds = 1.9
    swell = along(seconds, (0, 0.3), (0.35, 1), (0.8, 0.45), (1.9, 0))
    return hiss(seconds, 200, 2500, 8) * swell + 0.5 * hiss(seconds, 2500, 9000, 9) * swell**2


def rain():
    drops = np.random.default_rng(10)
    return mixed(*((drops.random() * 1.3, drops.random() * drop(900 + 1600 * drops.random(), 0.06)) for _ in range(60)))


def water():
    """It drips."""
    return mixed((0, drop(700)), (0.17, 0.7 * drop(1050)), (0.3, 0.8 * drop(820)))


def splash():
    seconds = 0.9
    body = hiss(seconds, 300, 6000, 11) * dying(seconds, 0.14, 0.01)
    return mixed((0, ring(0.3, 110, 0.06)), (0, body), (0.22, 0.5 * drop(620)), (0.36, 0.4 * drop(900)))


def bubbles():
    chance = np.random.default_rng(12)
    return mixed(
        *((0.07 * i + 0.02 * chance.random(), drop(380 + 60 * i + 250 * chance.random(), 0.11)) for i in range(10))
    )


def fire():
    seconds = 1.3
    crackle = (np.random.default_rng(13).random(int(seconds * RATE)) < 0.0009).astype(float)
    roar = hiss(seconds, 90, 700, 14) * along(seconds, (0, 0.6), (0.15, 1), (0.7, 0.7), (1.3, 0))
    return roar + 9 * filtered(crackle, band(900, 7000)) * along(seconds, (0, 1), (1.3, 0.2))


def flame():
    """It flares up."""
    seconds = 1.0
    rise = along(seconds, (0, 0.2), (0.12, 1), (0.4, 0.6), (1, 0))
    return hiss(seconds, 120, 900, 15) * rise + 0.5 * hiss(seconds, 900, 5000, 16) * rise**2


def ice():
    """It cracks, and sings."""
    crack = hiss(0.3, 1500, 9000, 17) * dying(0.3, 0.02)
    sing = tone(along(0.9, (0, 3400), (0.12, 1500), (0.9, 1180))) * dying(0.9, 0.16)
    return mixed((0, crack), (0, 0.7 * sing), (0.09, 0.6 * crack), (0.13, 0.4 * sing))


def earthquake():
    seconds = 1.8
    return (
        hiss(seconds, 30, 170, 18)
        * along(seconds, (0, 0.5), (0.3, 1), (1.1, 0.8), (1.8, 0))
        * (1 + 0.4 * np.sin(60 * times(seconds)))
    )


# ---- Animals


def hooves():
    clop = mixed(
        (0, ring(0.12, 640, 0.014)),
        (0, 0.8 * ring(0.12, 290, 0.022)),
        (0, 0.2 * hiss(0.04, 800, 4000, 19) * dying(0.04, 0.006)),
    )
    return again(clop, (0, 0.1, 0.2, 0.42, 0.52, 0.62, 0.84, 0.94, 1.04), (0.7, 0.8, 1, 0.7, 0.85, 1, 0.6, 0.7, 0.8))


def horse():
    """It neighs."""
    seconds = 1.2
    pitch = along(seconds, (0, 900), (0.15, 1500), (0.6, 1150), (1.2, 520)) * (
        1 + 0.09 * np.sin(2 * np.pi * 13 * times(seconds))
    )
    return throat(pitch, ((1200, 1), (2300, 0.7), (3600, 0.3)), 0.2) * along(
        seconds, (0, 0), (0.05, 1), (0.7, 0.8), (1.2, 0)
    )


def stampede():
    return mixed(
        *(
            (
                0.055 * i + 0.02 * np.sin(7 * i),
                (0.5 + 0.5 * np.sin(0.12 * i)) * ring(0.12, 62 + 22 * (i * 5 % 4), 0.035),
            )
            for i in range(26)
        ),
        (0, 0.25 * hiss(1.5, 50, 300, 20) * along(1.5, (0, 0.3), (0.7, 1), (1.5, 0))),
    )


def frog():
    croak = call(((0, 105), (0.1, 135), (0.24, 120)), ((520, 1), (1100, 0.8), (2400, 0.3)), growl=0.9)
    return mixed((0, croak), (0.3, 0.85 * croak))


def bird():
    def chirp(low, high, seconds):
        return tone(along(seconds, (0, low), (seconds, high))) * np.sin(np.pi * times(seconds) / seconds) ** 0.7

    return mixed(
        (0, chirp(3100, 4300, 0.07)),
        (0.1, chirp(4200, 3000, 0.09)),
        (0.24, chirp(3200, 4600, 0.06)),
        (0.33, chirp(4500, 3600, 0.12)),
    )


def parrot():
    squawk = call(((0, 900), (0.08, 1450), (0.26, 1000)), ((1700, 1), (2900, 0.9), (4200, 0.4)), growl=0.6, swell=0.01)
    return mixed((0, squawk), (0.3, 0.9 * squawk))


def owl():
    hoot = tone(along(0.34, (0, 330), (0.1, 372), (0.34, 340))) * np.sin(np.pi * times(0.34) / 0.34) ** 0.8
    return mixed((0, 0.8 * hoot[: int(0.2 * RATE)] * along(0.2, (0, 1), (0.15, 1), (0.2, 0))), (0.28, hoot))


def crow():
    caw = call(
        ((0, 470), (0.08, 560), (0.32, 430)), ((1150, 1), (1750, 0.9), (2900, 0.4)), growl=0.8, breath=0.3, swell=0.015
    )
    return mixed((0, caw), (0.42, 0.9 * caw))


def eagle():
    pitch = ((0, 2600), (0.08, 3300), (0.7, 2100))
    return call(pitch, ((2700, 1), (4200, 0.5)), growl=0.3, swell=0.02)


def rooster():
    pitch = ((0, 520), (0.12, 800), (0.2, 760), (0.3, 1050), (0.62, 1000), (1.05, 560))
    return call(pitch, ((1100, 1), (2100, 0.9), (3300, 0.4)), breath=0.1, swell=0.015)


def chicken():
    cluck = call(((0, 420), (0.04, 620), (0.1, 480)), ((1050, 1), (2000, 0.7)), swell=0.008)
    long = call(((0, 500), (0.1, 820), (0.34, 600)), ((1150, 1), (2200, 0.7)), swell=0.01)
    return mixed((0, cluck), (0.16, cluck), (0.31, cluck), (0.46, long))


def duck():
    quack = call(((0, 300), (0.05, 330), (0.19, 240)), ((950, 1), (1600, 1), (2700, 0.5)), growl=0.3, swell=0.008)
    return mixed((0, quack), (0.26, 0.9 * quack))


def cow():
    return call(((0, 125), (0.25, 165), (0.9, 160), (1.3, 120)), ((330, 1), (750, 0.7), (1900, 0.15)), swell=0.12)


def sheep():
    seconds = 0.85
    pitch = along(seconds, (0, 340), (0.1, 370), (seconds, 310)) * (1 + 0.06 * np.sin(2 * np.pi * 9 * times(seconds)))
    return throat(pitch, ((700, 1), (1600, 0.8), (2700, 0.4))) * along(
        seconds, (0, 0), (0.04, 1), (0.6, 0.8), (seconds, 0)
    )


def pig():
    grunt = call(
        ((0, 95), (0.06, 130), (0.2, 90)), ((420, 1), (1300, 0.7), (2500, 0.4)), growl=0.9, breath=0.5, swell=0.02
    )
    return mixed((0, grunt), (0.27, grunt), (0.5, 0.7 * grunt))


def dog():
    bark = call(
        ((0, 300), (0.04, 480), (0.17, 260)), ((700, 1), (1300, 0.8), (2600, 0.3)), breath=0.2, growl=0.3, swell=0.008
    )
    return mixed((0, bark), (0.3, bark))


def cat():
    return call(((0, 520), (0.2, 760), (0.5, 680), (0.8, 430)), ((900, 1), (1700, 0.7), (3000, 0.3)), swell=0.08)


def purr():
    seconds = 1.2
    return (
        hiss(seconds, 90, 600, 21)
        * (0.5 + 0.5 * np.sin(2 * np.pi * 25 * times(seconds))) ** 2
        * along(seconds, (0, 0.3), (0.5, 1), (1.2, 0))
    )


def wolf():
    return call(((0, 330), (0.35, 620), (1.2, 600), (1.8, 380)), ((620, 1), (1250, 0.4)), breath=0.03, swell=0.15)


def lion():
    return call(
        ((0, 95), (0.25, 150), (0.7, 120), (1.3, 70)),
        ((430, 1), (900, 0.8), (2100, 0.3)),
        growl=0.9,
        breath=0.5,
        swell=0.06,
    )


def tiger():
    return call(
        ((0, 120), (0.12, 190), (0.8, 95)), ((560, 1), (1300, 0.9), (2600, 0.5)), growl=0.8, breath=0.7, swell=0.03
    )


def bear():
    return call(
        ((0, 80), (0.3, 115), (1.1, 65)), ((330, 1), (720, 0.8), (1700, 0.2)), growl=0.8, breath=0.4, swell=0.08
    )


def dragon():
    roar = call(
        ((0, 70), (0.25, 125), (1.2, 48)), ((300, 1), (800, 0.8), (1900, 0.4)), growl=0.9, breath=0.8, swell=0.05
    )
    return mixed((0, roar), (0.35, 0.6 * flame()))


def elephant():
    pitch = ((0, 360), (0.12, 620), (0.5, 680), (0.95, 420))
    return call(pitch, ((800, 1), (1500, 1), (2600, 0.6)), growl=0.35, breath=0.25, swell=0.02)


def rhino():
    return mixed(
        (0, call(((0, 70), (0.2, 100), (0.7, 60)), ((260, 1), (900, 0.4)), growl=0.9, breath=0.9)),
        (0.55, 0.8 * stampede()[: int(0.9 * RATE)]),
    )


def monkey():
    hoo = call(((0, 420), (0.12, 620)), ((650, 1), (1300, 0.4)), swell=0.03)
    haa = call(((0, 700), (0.06, 1050), (0.15, 760)), ((1100, 1), (1900, 0.8)), growl=0.4, swell=0.01)
    return mixed((0, hoo), (0.17, hoo), (0.36, haa), (0.54, haa), (0.72, haa))


def whale():
    seconds = 1.9
    pitch = along(seconds, (0, 190), (0.5, 420), (1.1, 300), (1.9, 520))
    return (tone(pitch) + 0.3 * tone(2 * pitch)) * np.sin(np.pi * times(seconds) / seconds) ** 0.7


def dolphin():
    seconds = 0.7
    whistle = (
        tone(along(seconds, (0, 2300), (0.2, 4200), (0.4, 3000), (0.7, 4600)))
        * np.sin(np.pi * times(seconds) / seconds) ** 0.5
    )
    clicks = again(ring(0.01, 5200, 0.002), [0.6 + 0.022 * i for i in range(16)])
    return mixed((0, whistle), (0, 0.8 * clicks))


def snake():
    seconds = 1.1
    return hiss(seconds, 4200, 11000, 22) * along(seconds, (0, 0.2), (0.3, 1), (0.8, 0.7), (1.1, 0))


def rattle():
    return again(
        hiss(0.02, 3000, 9000, 23) * dying(0.02, 0.006),
        [0.033 * i for i in range(28)],
        [0.3 + 0.7 * np.sin(np.pi * i / 28) for i in range(28)],
    )


def bee():
    seconds = 1.0
    pitch = along(seconds, (0, 190), (0.4, 245), (0.7, 205), (1, 230))
    return filtered(tone(pitch, buzz), band(300, 3200)) * np.sin(np.pi * times(seconds) / seconds) ** 0.6


def cricket():
    chirp = tone(np.full(int(0.035 * RATE), 4600.0)) * np.sin(np.pi * times(0.035) / 0.035)
    return again(chirp, [0.05 * i + 0.28 * (i // 3) for i in range(9)])


def mouse():
    return again(
        tone(along(0.07, (0, 2900), (0.04, 3900), (0.07, 3300))) * np.sin(np.pi * times(0.07) / 0.07),
        (0, 0.1, 0.26),
        (0.8, 1, 0.9),
    )


def kangaroo():
    return mixed(
        *(
            (0.26 * i, tone(along(0.22, (0, 130), (0.13, 420), (0.22, 300))) * dying(0.22, 0.09, 0.004))
            for i in range(3)
        )
    )


def seal():
    bark = call(((0, 260), (0.06, 350), (0.28, 250)), ((600, 1), (1200, 0.7)), growl=0.7, swell=0.02)
    return mixed((0, bark), (0.34, bark))


def wings():
    flap = hiss(0.13, 200, 1800, 24) * np.sin(np.pi * times(0.13) / 0.13) ** 1.5
    return again(flap, [0.13 * i for i in range(7)], (0.7, 1, 0.9, 1, 0.8, 0.6, 0.4))


# ---- Spooks and wonders


def ghost():
    seconds = 1.7
    pitch = along(seconds, (0, 340), (0.5, 620), (1.1, 560), (1.7, 300)) * (
        1 + 0.02 * np.sin(2 * np.pi * 5.5 * times(seconds))
    )
    return (tone(pitch) + 0.3 * hiss(seconds, 500, 900, 25, 4)) * np.sin(np.pi * times(seconds) / seconds)


def witch():
    """She cackles, without a word."""
    ha = call(((0, 520), (0.04, 760), (0.11, 560)), ((1050, 1), (2500, 0.8), (3500, 0.4)), growl=0.2, swell=0.01)
    return again(ha, [0.13 * i for i in range(7)], (0.8, 1, 0.95, 0.9, 0.8, 0.7, 0.6))


def chains():
    chance = np.random.default_rng(26)
    return mixed(
        *(
            (
                0.9 * chance.random(),
                chance.random() * struck(0.14, 1500 + 2200 * chance.random(), ((1, 1, 0.03), (2.7, 0.6, 0.02))),
            )
            for _ in range(26)
        )
    )


def bones():
    return mixed(
        *(
            (0.07 * i, struck(0.08, pitch, ((1, 1, 0.012), (2.8, 0.5, 0.006))))
            for i, pitch in enumerate((900, 1250, 1050, 1500, 1150, 1700, 1350))
        )
    )


def door():
    """It creaks."""
    seconds = 1.1
    rate = along(seconds, (0, 28), (0.5, 62), (1.1, 34))
    turns = np.cumsum(rate) / RATE
    ticks = np.diff(np.floor(turns), prepend=0)
    return (
        filtered(ticks, lambda f: 1 / (1 + ((f - 950) / 160) ** 2) + 0.7 / (1 + ((f - 1900) / 220) ** 2))
        * 30
        * along(seconds, (0, 0.6), (0.5, 1), (1.1, 0.3))
    )


def magic():
    return mixed(
        *(
            (0.045 * i, (0.6 + 0.05 * i) * struck(0.6, 1050 * 2 ** (step / 12), ((1, 1, 0.16), (2.76, 0.3, 0.06))))
            for i, step in enumerate((0, 4, 7, 11, 14, 18, 21, 26))
        )
    )


def curse():
    return mixed(
        (0, 0.8 * ghost()[: int(1.2 * RATE)]), (0, struck(1.2, 92, ((1, 1, 0.4), (1.41, 0.8, 0.3), (2.1, 0.5, 0.2))))
    )


# ---- Things


def clock():
    tick = lambda pitch: ring(0.06, pitch, 0.008) + 0.7 * ring(0.06, 0.45 * pitch, 0.014)
    return mixed((0, tick(2100)), (0.35, tick(1550)), (0.7, tick(2100)), (1.05, tick(1550)))


def anvil():
    return mixed(
        (0, struck(1.1, 720, ((1, 0.7, 0.25), (2.31, 1, 0.3), (3.9, 0.7, 0.2), (5.6, 0.4, 0.1)))),
        (0, 0.6 * hiss(0.03, 2000, 9000, 27) * dying(0.03, 0.006)),
    )


def hammer():
    return again(anvil(), (0, 0.36, 0.54), (1, 0.6, 0.9))


def sword():
    """It is drawn."""
    seconds = 0.8
    slide = hiss(seconds, 2500, 9000, 28) * along(seconds, (0, 0.3), (0.2, 1), (0.24, 0.1), (0.8, 0))
    return mixed((0, slide), (0.16, 0.9 * struck(0.64, 2300, ((1, 1, 0.2), (1.52, 0.8, 0.18), (2.4, 0.6, 0.12)))))


def arrow():
    return mixed(
        (0, ring(0.2, 150, 0.05)),
        (0.01, hiss(0.3, 1500, 5000, 29) * along(0.3, (0, 0.8), (0.25, 0.3), (0.3, 0))),
        (0.3, ring(0.15, 210, 0.03)),
        (0.3, 0.6 * tone(along(0.4, (0, 95), (0.4, 90)), buzz) * dying(0.4, 0.09)),
    )


def shot():
    return mixed(
        (0, 1.3 * hiss(0.7, 250, 6000, 30) * dying(0.7, 0.035)),
        (0, ring(0.3, 95, 0.06)),
        (0.1, 0.3 * hiss(0.7, 300, 2000, 31) * dying(0.7, 0.2)),
    )


def cannon():
    return mixed(
        (0, hiss(1.4, 40, 900, 32) * dying(1.4, 0.22)),
        (0, 1.4 * tone(along(0.6, (0, 120), (0.15, 52), (0.6, 38))) * dying(0.6, 0.2)),
    )


def explosion():
    return mixed(
        (0, hiss(1.7, 60, 3000, 33) * dying(1.7, 0.2)), (0.03, 1.2 * hiss(1.7, 35, 200, 34) * dying(1.7, 0.45))
    )


def firework():
    sparks = (np.random.default_rng(35).random(int(1.1 * RATE)) < 0.0012).astype(float)
    rise = tone(along(0.45, (0, 900), (0.45, 2300))) * along(0.45, (0, 0.1), (0.4, 0.4), (0.45, 0))
    return mixed(
        (0, rise),
        (0.45, cannon()[: int(0.5 * RATE)] * along(0.5, (0, 1), (0.5, 0))),
        (0.55, 8 * filtered(sparks, band(1500, 9000)) * along(1.1, (0, 1), (1.1, 0))),
    )


def shatter():
    """Glass."""
    chance = np.random.default_rng(36)
    return mixed(
        (0, hiss(0.2, 2500, 12000, 37) * dying(0.2, 0.03)),
        *(
            (
                0.5 * chance.random() ** 2,
                (0.3 + 0.5 * chance.random())
                * struck(0.25, 2200 + 4500 * chance.random(), ((1, 1, 0.05), (1.7, 0.5, 0.03))),
            )
            for _ in range(26)
        ),
    )


def coins():
    return mixed(
        *(
            (
                0.045 * i + 0.02 * np.sin(7 * i) + 0.02,
                (0.5 + 0.5 * np.cos(3 * i) ** 2)
                * struck(0.16, 3100 + 900 * np.sin(5 * i), ((1, 1, 0.035), (2.76, 0.5, 0.014))),
            )
            for i in range(15)
        )
    )


def coin():
    return mixed(
        (0, struck(0.3, 2490, ((1, 1, 0.05), (2.76, 0.4, 0.03)))),
        (0.07, struck(0.7, 3320, ((1, 1, 0.16), (2.76, 0.4, 0.06)))),
    )


def cash_register():
    return mixed(
        (0, ring(0.05, 300, 0.012)),
        (0.06, hiss(0.1, 800, 4000, 38) * dying(0.1, 0.03)),
        (0.13, struck(1, 2640, ((1, 1, 0.3), (2.7, 0.5, 0.15), (5.1, 0.3, 0.05)))),
        (0.2, 0.5 * coins()),
    )


def cards():
    """They are shuffled."""
    flick = hiss(0.03, 1200, 7000, 39) * dying(0.03, 0.006)
    return again(
        flick, [0.6 * (i / 22) ** 0.8 for i in range(22)], [0.5 + 0.5 * np.sin(np.pi * i / 22) for i in range(22)]
    )


def dice():
    knocks = [(0.55 * (1 - 0.72**i), 0.85**i, 1500 + 400 * np.sin(5 * i)) for i in range(10)]
    return mixed(
        *(
            (start, level * (ring(0.06, pitch, 0.008) + 0.7 * ring(0.06, 0.4 * pitch, 0.012)))
            for start, level, pitch in knocks
        )
    )


def cork():
    pop = tone(along(0.09, (0, 380), (0.09, 900))) * dying(0.09, 0.03)
    return mixed((0, pop), (0.07, 0.25 * hiss(0.9, 3500, 11000, 40) * dying(0.9, 0.25, 0.05)))


def glasses():
    """They clink."""
    clink = lambda pitch: struck(0.9, pitch, ((1, 1, 0.25), (2.32, 0.7, 0.14), (4.25, 0.4, 0.07)))
    return mixed((0, clink(1980)), (0.015, 0.8 * clink(2210)))


def camera():
    return mixed(
        (0, hiss(0.03, 1500, 8000, 41) * dying(0.03, 0.006)),
        (0, ring(0.05, 900, 0.008)),
        (0.09, 0.8 * hiss(0.05, 1000, 6000, 42) * dying(0.05, 0.01)),
        (
            0.14,
            0.25
            * tone(along(0.25, (0, 1200), (0.25, 2100)), buzz)
            * along(0.25, (0, 0), (0.05, 1), (0.2, 1), (0.25, 0)),
        ),
    )


def phone():
    bell = tone(np.full(int(0.4 * RATE), 1350.0)) * (0.5 + 0.5 * np.sign(np.sin(2 * np.pi * 20 * times(0.4)))) + struck(
        0.4, 1680, ((1, 0.5, 0.3),)
    )
    return mixed(
        (0, bell * along(0.4, (0, 1), (0.36, 1), (0.4, 0))), (0.55, bell * along(0.4, (0, 1), (0.36, 1), (0.4, 0)))
    )


def siren():
    seconds = 1.5
    pitch = 850 + 350 * np.sin(2 * np.pi * 1.35 * times(seconds) - np.pi / 2)
    return filtered(tone(pitch, buzz), band(400, 3000)) * along(seconds, (0, 0.3), (0.2, 1), (1.2, 0.9), (1.5, 0))


def car():
    """Its horn."""
    honk = sum(
        filtered(tone(np.full(int(0.24 * RATE), pitch), buzz), band(300, 3500)) for pitch in (392.0, 494.0)
    ) * along(0.24, (0, 0), (0.015, 1), (0.2, 1), (0.24, 0))
    return mixed((0, honk), (0.32, honk))


def engine():
    seconds = 1.6
    pitch = along(seconds, (0, 42), (0.5, 95), (0.6, 70), (1.2, 150), (1.6, 120))
    return (
        filtered(tone(pitch, buzz), band(60, 1400)) + 0.4 * hiss(seconds, 100, 900, 43) * (0.5 + 0.5 * tone(pitch))
    ) * along(seconds, (0, 0.5), (1.1, 1), (1.6, 0))


def train():
    whistle = sum(tone(np.full(int(0.6 * RATE), pitch)) for pitch in (466.0, 587.0, 698.0)) * along(
        0.6, (0, 0), (0.06, 1), (0.45, 1), (0.6, 0)
    )
    puff = hiss(0.12, 400, 4000, 44) * dying(0.12, 0.04, 0.01)
    return mixed((0, 0.5 * whistle), *((0.65 + 0.16 * i, 0.9 * puff) for i in range(6)))


def ship():
    """Its horn, over the water."""
    return filtered(tone(along(1.6, (0, 108), (0.1, 116), (1.6, 115)), buzz), band(80, 900)) * along(
        1.6, (0, 0), (0.12, 1), (1.2, 1), (1.6, 0)
    )


def rocket():
    seconds = 1.7
    return hiss(seconds, 80, 1500, 45) * along(seconds, (0, 0.5), (0.4, 1), (1.7, 0)) + 0.4 * tone(
        along(seconds, (0, 120), (1.7, 900))
    ) * along(seconds, (0, 0.4), (1, 0.5), (1.7, 0))


def laser():
    return tone(along(0.32, (0, 2600), (0.1, 900), (0.32, 180)), buzz) * dying(0.32, 0.11)


def robot():
    return mixed(
        *(
            (
                0.09 * i,
                filtered(tone(np.full(int(0.08 * RATE), pitch), lambda phase: np.sign(np.sin(phase))), band(200, 5000))
                * along(0.08, (0, 0), (0.005, 1), (0.07, 1), (0.08, 0)),
            )
            for i, pitch in enumerate((880.0, 1320.0, 660.0, 1760.0, 990.0, 1480.0, 740.0))
        )
    )


def electricity():
    seconds = 0.9
    gate = np.random.default_rng(46).random(int(seconds * 90) + 1).repeat(RATE // 90)[: int(seconds * RATE)] > 0.4
    return (
        (hiss(seconds, 700, 8000, 47) * 0.8 + tone(np.full(int(seconds * RATE), 100.0), buzz))
        * filtered(gate.astype(float), band(1, 900))
        * dying(seconds, 0.35)
    )


def machine():
    clank = struck(0.2, 340, ((1, 1, 0.05), (2.4, 0.7, 0.04), (4.1, 0.5, 0.02)))
    steam = 0.6 * hiss(0.22, 2500, 9000, 48) * np.sin(np.pi * times(0.22) / 0.22)
    return mixed((0, clank), (0.2, steam), (0.45, clank), (0.65, steam), (0.9, clank))


def saw():
    stroke = (
        hiss(0.22, 900, 5000, 49)
        * np.sin(np.pi * times(0.22) / 0.22)
        * (0.6 + 0.4 * np.sign(np.sin(2 * np.pi * 75 * times(0.22))))
    )
    return again(stroke, (0, 0.25, 0.5, 0.75), (1, 0.7, 1, 0.7))


def drill():
    seconds = 0.9
    return filtered(tone(along(seconds, (0, 120), (0.15, 310), (0.7, 290), (0.9, 100)), buzz), band(250, 5000)) * along(
        seconds, (0, 0.2), (0.1, 1), (0.75, 1), (0.9, 0)
    )


def digging():
    dig = hiss(0.24, 500, 5000, 50) * along(0.24, (0, 0.2), (0.03, 1), (0.24, 0))
    return mixed((0, dig), (0.02, 0.5 * ring(0.1, 380, 0.02)), (0.42, dig), (0.44, 0.5 * ring(0.1, 380, 0.02)))


def steps():
    step = ring(0.1, 105, 0.02) + 0.3 * hiss(0.1, 600, 3500, 51) * dying(0.1, 0.012)
    return again(step, (0, 0.24, 0.48, 0.72), (1, 0.85, 1, 0.85))


def spring():
    """It bounces."""
    seconds = 0.8
    pitch = along(seconds, (0, 190), (0.06, 480), (0.8, 300)) * (
        1 + 0.25 * np.sin(2 * np.pi * along(seconds, (0, 9), (0.8, 15)) * times(seconds))
    )
    return (tone(pitch) + 0.4 * tone(2 * pitch)) * dying(seconds, 0.24)


def slide():
    """Up, as on a slide whistle."""
    return tone(along(0.5, (0, 620), (0.5, 1900))) * along(0.5, (0, 0), (0.03, 1), (0.42, 1), (0.5, 0))


def fall():
    return tone(along(0.7, (0, 1900), (0.7, 480))) * along(0.7, (0, 0), (0.03, 1), (0.6, 0.8), (0.7, 0))


def ball():
    """It is hit, and bounces."""
    hit = tone(along(0.14, (0, 240), (0.03, 130), (0.14, 100))) * dying(0.14, 0.04) + 0.3 * hiss(
        0.14, 900, 5000, 52
    ) * dying(0.14, 0.006)
    return again(hit, (0, 0.38, 0.62, 0.76, 0.84), (1, 0.6, 0.4, 0.25, 0.15))


def whip():
    return mixed(
        (0, 0.4 * hiss(0.18, 900, 4000, 53) * along(0.18, (0, 0), (0.17, 1), (0.18, 0))),
        (0.17, 1.6 * hiss(0.25, 900, 10000, 54) * dying(0.25, 0.018)),
    )


def bite():
    crunch = (
        lambda seed: hiss(0.12, 700, 6000, seed)
        * dying(0.12, 0.025)
        * (0.4 + 0.6 * (np.random.default_rng(seed).random(int(0.12 * RATE)) > 0.5))
    )
    return mixed((0, crunch(55)), (0.14, 0.8 * crunch(56)), (0.27, 0.6 * crunch(57)))


def slurp():
    return throat(along(0.5, (0, 160), (0.5, 420)), ((700, 1), (1700, 0.9)), 0.9, 0.7) * along(
        0.5, (0, 0.2), (0.4, 1), (0.5, 0)
    )


def kiss():
    return mixed(
        (0, 0.35 * tone(along(0.12, (0, 1300), (0.12, 2500))) * along(0.12, (0, 0), (0.1, 1), (0.12, 0))),
        (0.11, hiss(0.06, 1200, 6000, 58) * dying(0.06, 0.008)),
        (0.11, ring(0.08, 780, 0.015)),
    )


def heart():
    """It beats."""
    beat_ = tone(along(0.2, (0, 95), (0.2, 48))) * dying(0.2, 0.06, 0.006)
    return again(beat_, (0, 0.22, 0.8, 1.02), (1, 0.75, 1, 0.75))


def wheel():
    """It turns slower and slower."""
    turns = [-np.log(1 - i / 26) / 1.5 for i in range(24)]
    return again(ring(0.04, 1700, 0.006) + 0.6 * ring(0.04, 700, 0.012), [time for time in turns if time < 1.9])


def applause():
    chance = np.random.default_rng(59)
    clap = hiss(0.05, 800, 4500, 60) * dying(0.05, 0.008)
    claps = mixed(*((1.5 * chance.random(), (0.3 + 0.7 * chance.random()) * clap) for _ in range(150)))
    return claps * np.interp(np.arange(len(claps)) / RATE, (0, 0.3, 0.9, 1.55), (0.5, 1, 0.9, 0))


def click():
    """The tick of a key, its dull body, and a little glass."""
    body = tone(along(0.13, (0, 1400), (0.02, 560), (0.13, 520))) * dying(0.13, 0.014, 0.0005)
    glass = struck(0.13, 2637, ((1, 1, 0.03), (2, 0.5, 0.015)))
    return mixed(
        (0, 0.3 * hiss(0.02, 2000, 12000, 64) * dying(0.02, 0.0012, 0.0002)), (0, 0.6 * body), (0, 0.3 * glass)
    )


def scratching():
    """A coin goes to and fro over a card."""
    seconds = 0.85
    return hiss(seconds, 1500, 9000, 65) * np.abs(np.cos(np.pi * times(seconds) / 0.17)) ** 0.6 * dying(seconds, 0.8)


def stamp():
    return mixed((0, ring(0.25, 85, 0.05)), (0, 0.5 * hiss(0.08, 200, 2500, 66) * dying(0.08, 0.012)))


def slowing(seconds, first, fade, peg):
    """Pegs tick further and further apart."""
    turns = np.arange(1, first * fade * (1 - np.exp(-seconds / fade)))
    return again(peg, [0, *(-fade * np.log(1 - turns / (first * fade)))])


def slowing_wheel():
    return slowing(4.3, 26, 1.45, ring(0.05, 1700, 0.006) + 0.6 * ring(0.05, 700, 0.012))


def slowing_slot():
    return slowing(5.3, 22, 1.9, ring(0.06, 950, 0.007) + 0.8 * ring(0.06, 320, 0.014))


def gong():
    return struck(
        1.9,
        118,
        ((1, 1, 0.9), (1.48, 0.8, 0.7), (2.31, 0.7, 0.6), (3.02, 0.6, 0.45), (4.43, 0.5, 0.3), (6.1, 0.4, 0.16)),
    ) * np.minimum(1, 0.55 + times(1.9) / 0.1)


def bell():
    return struck(
        1.6,
        880,
        ((0.5, 0.4, 0.6), (1, 1, 0.5), (1.19, 0.5, 0.35), (2, 0.6, 0.25), (2.74, 0.4, 0.15), (4.1, 0.25, 0.08)),
    )


def church_bell():
    return struck(
        1.9,
        294,
        (
            (0.5, 0.6, 1.2),
            (1, 1, 0.9),
            (1.19, 0.6, 0.6),
            (1.5, 0.5, 0.5),
            (2, 0.7, 0.4),
            (2.74, 0.5, 0.25),
            (4.1, 0.3, 0.1),
        ),
    )


def sleigh():
    return beat("sleigh bells", [(0.17 * i, 0.9 if i % 2 == 0 else 0.6) for i in range(6)], 1.4)


def drums():
    return beat("taiko drum", [(0, 0.7), (0.14, 0.6), (0.28, 0.7), (0.42, 1)], 1.5)


def whoosh():
    seconds = 0.6
    swell = np.sin(np.pi * times(seconds) / seconds) ** 2
    return (
        hiss(seconds, 300, 1100, 61) * swell * (1 - times(seconds) / seconds)
        + hiss(seconds, 1100, 5000, 62) * swell * times(seconds) / seconds
    )


def whistle():
    """A referee's."""
    seconds = 0.6
    return tone(2350 + 120 * np.sign(np.sin(2 * np.pi * 32 * times(seconds)))) * along(
        seconds, (0, 0), (0.015, 1), (0.5, 1), (0.6, 0)
    )


def sparkle():
    chance = np.random.default_rng(63)
    return mixed(
        *(
            (
                0.035 * i,
                (0.4 + 0.6 * chance.random())
                * ring(0.25, (2093, 2637, 3136, 3520, 4186)[int(5 * chance.random())], 0.06),
            )
            for i in range(14)
        )
    )


def silence():
    return np.zeros(RATE // 10)


def bull():
    """It snorts, and scrapes the ground."""
    snort = hiss(0.3, 150, 1500, 64) * along(0.3, (0, 0), (0.04, 1), (0.3, 0))
    scrape = hiss(0.25, 400, 3000, 65) * along(0.25, (0, 0.2), (0.08, 0.7), (0.25, 0))
    low = call(((0, 90), (0.2, 125), (0.7, 80)), ((300, 1), (700, 0.7), (1700, 0.2)), growl=0.7, swell=0.05)
    return mixed((0, snort), (0.28, scrape), (0.55, scrape), (0.8, low))


def hyena():
    """It laughs."""
    laugh = call(((0, 520), (0.07, 820), (0.14, 600)), ((900, 1), (1800, 0.8)), growl=0.3, swell=0.02)
    return again(laugh, (0, 0.17, 0.33, 0.48, 0.62, 0.75), (0.7, 0.85, 1, 1, 0.85, 0.6))


def penguin():
    honk = call(((0, 290), (0.1, 400), (0.32, 340)), ((750, 1), (1500, 0.9), (2600, 0.3)), growl=0.6, swell=0.03)
    return mixed((0, 0.6 * honk), (0.34, honk))


def plane():
    """It flies over, on one propeller."""
    seconds = 1.8
    pitch = along(seconds, (0, 118), (0.8, 112), (1.1, 88), (1.8, 82))
    return (
        filtered(tone(pitch, buzz), band(90, 1800))
        * along(seconds, (0, 0.1), (0.9, 1), (1.8, 0))
        * (1 + 0.3 * np.sin(2 * np.pi * 23 * times(seconds)))
    )


def goat():
    seconds = 0.7
    pitch = along(seconds, (0, 420), (0.1, 470), (seconds, 390)) * (1 + 0.09 * np.sin(2 * np.pi * 13 * times(seconds)))
    return throat(pitch, ((850, 1), (1900, 0.9), (3000, 0.5))) * along(
        seconds, (0, 0), (0.03, 1), (0.5, 0.8), (seconds, 0)
    )


def typewriter():
    """A line, and its bell."""
    key = hiss(0.05, 900, 6000, 67) * dying(0.05, 0.006, 0.0003)
    keys = again(key, (0, 0.09, 0.17, 0.28, 0.35, 0.46, 0.53, 0.64), (0.8, 1, 0.7, 0.9, 1, 0.7, 0.9, 1))
    return mixed((0, keys), (0.78, 0.3 * ring(0.7, 2093, 0.2)))


def pouring():
    """A mug fills: the higher it stands, the higher it sounds."""
    chance = np.random.default_rng(68)
    drops = mixed(*((0.016 * i, chance.random() * drop(260 + 9 * i + 150 * chance.random(), 0.09)) for i in range(64)))
    return mixed((0, drops), (0, 0.15 * hiss(1.1, 700, 5000, 69) * along(1.1, (0, 0), (0.1, 1), (0.9, 0.8), (1.1, 0))))


def sizzle():
    """On a hot grill."""
    seconds = 1.2
    spits = (np.random.default_rng(70).random(int(seconds * RATE)) < 0.002).astype(float)
    body = hiss(seconds, 2500, 11000, 71) * along(seconds, (0, 0.2), (0.08, 1), (0.5, 0.5), (seconds, 0))
    return body + 4 * filtered(spits, band(2000, 10000)) * along(seconds, (0, 1), (seconds, 0.1))


def crowd():
    """It rises from its seats."""
    seconds = 1.8
    swell = along(seconds, (0, 0.15), (0.35, 1), (0.9, 0.8), (seconds, 0))
    return (hiss(seconds, 450, 1000, 72, 3) + 0.5 * hiss(seconds, 1200, 2600, 73, 3)) * swell


def turntable():
    """A hand on the record, to and fro."""
    seconds = 0.6
    way = np.abs(np.sin(2 * np.pi * times(seconds) / 0.3)) ** 0.7
    return (tone(180 + 900 * way, buzz) * 0.5 + hiss(seconds, 700, 4000, 74)) * way * dying(seconds, 0.5)


def bicycle():
    """Its bell."""
    stroke = struck(0.5, 2350, ((1, 1, 0.14), (1.51, 0.5, 0.08), (2.7, 0.3, 0.04)))
    return again(stroke, (0, 0.07, 0.3, 0.37), (0.7, 1, 0.7, 1))


def drum_roll():
    """It grows, and stops."""
    gap = 0.055
    return beat("concert snare", [(gap * i, 0.25 + 0.7 * (i / 33) ** 1.5) for i in range(34)], 34 * gap)


def countdown():
    """A clock that can't wait."""
    ticks, time = [], 0
    while time < 1.8:
        ticks.append((time, time / 1.8))
        time += 0.24 - 0.1 * time
    return mixed(
        *(
            (
                time,
                (0.3 + 0.7 * part)
                * struck(0.09, (1900, 1500)[i % 2] * (1 + 0.5 * part), ((1, 1, 0.015), (2.7, 0.5, 0.006))),
            )
            for i, (time, part) in enumerate(ticks)
        )
    )


def fuse():
    """It burns down, faster and faster."""
    seconds = 1.85
    sparks = (
        np.random.default_rng(75).random(int(seconds * RATE)) < along(seconds, (0, 0.001), (seconds, 0.006))
    ).astype(float)
    body = hiss(seconds, 1800, 9000, 76) * along(seconds, (0, 0.25), (seconds, 1))
    return body + 5 * filtered(sparks, band(1500, 9000))


NOISES = {
    name.replace("_", " "): noise
    for name, noise in list(vars().items())
    if getattr(noise, "__module__", "") == __name__ and name != "slowing"
}
