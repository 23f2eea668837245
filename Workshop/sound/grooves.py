"""How the styles accompany a tune. A pattern is a bar's length, however many signs it has; after a space another bar
follows, and then the first one comes again. "." is silence, "-" holds what sounds.

- chords: "x" strikes the whole chord, "X" louder; "a" to "f" one of its notes, from the lowest up
- bass: "1", "3", "5" and "8" are notes of the chord, "n" leads to the next chord's root by a half step
- drums: "X" loud, "x", "o" soft
"""
from dataclasses import dataclass, field


@dataclass(frozen=True)
class Groove:
    eighths: int  # in a bar; 6 counts two times three
    chords: str
    bass: str
    drums: dict = field(default_factory=dict)
    swing: float = 0  # how much later every second eighth comes, as a part of an eighth; 0.33 is a triplet
    late: str = ""  # drums that wait for the second half of the tune
    threes: bool = False  # the beat is three eighths long, and the tempo counts those

    @property
    def strong(self):
        """The eighths where a bar is felt most."""
        return (0,) if self.eighths == 6 and not self.threes else (0, self.eighths // 2)

    def eighth(self, tempo):
        """In seconds."""
        return 60 / tempo / (3 if self.threes else 2)


GROOVES = {
    # ---- Waltzes and old dances
    "waltz": Groove(6, "..x.x. ..x.x.", "1..... 5.....", {"brush": "..x.x.", "triangle": "o..... ......"}),
    "crooked waltz": Groove(
        6, "..x.x. ..x..x", "1....n 5.....", {"block": "..x..x ....x.", "brush": "X..... ..x.x."}, 0.12, "block"
    ),
    "music box": Groove(6, "abcdcb", "1.....", {"triangle": "o..... ......"}),
    "ballroom": Groove(6, "..x.x.", "1.....", {"concert snare": "..o.o.", "triangle": "....o. ......"}),
    "hesitating waltz": Groove(6, "..x... ..x.x.", "1..... 1.....", {"castanets": "..o.o. ......"}),
    "country waltz": Groove(6, "..x.x.", "1..... 5.....", {"brush": "..x.x.", "soft kick": "x....."}),
    "pavane": Groove(8, "x...b.c. x...bcb.", "1---5---", {"tambourine": "x...x.xx", "bodhran": "X...x..."}),
    "estampie": Groove(6, "x..x..", "1--5--", {"tambourine": "x.xx.x", "bodhran": "X..x.x"}, threes=True),
    "galliard": Groove(6, "x.x.x.", "1.5.1.", {"tambourine": "x.xxx.", "bodhran": "X.x.x."}),
    "gavotte": Groove(8, "x.b.x.c.", "1.5.3.5.", {"triangle": "o......."}),
    "fanfare": Groove(8, "x..xx.x.", "1...5...", {"concert snare": "X..xx.xxX.x.x.x.", "concert drum": "X...x..."}),
    "hymn": Groove(8, "x---x---", "1---5---", {"timpani drum": "X....... .......x"}, late="timpani drum"),
    "carol": Groove(8, "abcbdbcb", "1---5---", {"sleigh bells": "x.o.x.o.", "triangle": "o......."}),
    # ---- Ireland and the sea
    "jig": Groove(6, "x.xx.x", "1..5..", {"bodhran": "X.xx.x", "high bodhran": "..x..x ..xx.x"}, threes=True),
    "reel": Groove(8, "x.x.x.x.", "1...5...", {"bodhran": "X..x..x.X..x..xx", "shaker": "o.xoo.xo"}),
    "air": Groove(6, "abcdcb", "1-----", {"triangle": "...... o....."}),
    "shanty": Groove(
        6, "x.xx.x", "1..5..", {"bodhran": "X..x..", "clap": "...x.. ...x.x", "tambourine": "x..x.."}, threes=True
    ),
    "deep": Groove(8, "a.b.c.d.", "1-------", {"shaker": "o...o...", "surdo": "x......."}),
    "calypso": Groove(
        8,
        "..x..x.x",
        "1..5..8.",
        {"kick": "x..xx..x", "shaker": "oxXxoxXx", "cowbell": "x.x.xx.x", "conga": "..x..xx."},
    ),
    "harp song": Groove(6, "abcdef", "1--5--", {"triangle": "o..... ......"}, threes=True),
    # ---- The south
    "hula": Groove(8, "x.xxx.xx", "1..15..5", {"shaker": "x.o.x.o.", "low conga": "X..x..x."}, 0.2),
    "bossa nova": Groove(
        8, "x..x..x. ..x..x..", "1..15..5", {"rim": "x..x..x. ..x..x..", "shaker": "xoxoxoxo", "soft kick": "x..xx..x"}
    ),
    "mambo": Groove(
        8,
        ".xx.x.x. x.x.x.xx",
        "..1..5.8",
        {
            "claves": "x..x..x. ..x.x...",
            "conga": "..x..xx.",
            "low conga": "......XX",
            "cowbell": "X.x.X.x.",
            "guiro": "X.xxX.xx",
        },
    ),
    "tarantella": Groove(6, "x.xx.x", "1..5..", {"tambourine": "XxxXxx", "bodhran": "X..x.."}, threes=True),
    "samba": Groove(
        8,
        "x..x.x..x.x..x.x",
        "1..55..1",
        {
            "surdo": "..X...X.",
            "muted surdo": "x...x...",
            "shaker": "XooxXooxXooxXoox",
            "agogo bell": "x.x..x.x",
            "concert snare": "o..oo.o.o..oo.oo",
        },
    ),
    "tango": Groove(8, "X.x.X.xx", "1.5.1.5n", {"castanets": "x...x.xx"}),
    "rumba": Groove(8, "x..x.xx.", "1..5..8.", {"conga": "x.x.xxx.", "claves": "x..x..x.", "maracas": "xxxxxxxx"}),
    # ---- Drums first
    "ritual": Groove(
        8, "x.....x.", "1---..1-", {"taiko drum": "X..X..X.", "high taiko": "..x..x.xx.x.xx..", "floor tom": "X...x..."}
    ),
    "raid": Groove(
        6,
        "x-----",
        "1-----",
        {"taiko drum": "X..x.x X..xxx", "low tom": "..x..x", "concert drum": "X....."},
        threes=True,
    ),
    "legion": Groove(
        8,
        "x..xx...",
        "1...1.5.",
        {"taiko drum": "X...X.x.", "concert snare": "x.xxx.xxx.xxxxxx", "concert drum": "X......."},
    ),
    "jungle": Groove(
        8,
        "a.c.b.d.",
        "1..1..5.",
        {"low conga": "X..x..X.", "conga": "..x.xx.x", "bongo": "x.xxx.xx", "shaker": "xoxoxoxo"},
    ),
    "gamelan": Groove(
        8, "abacadac", "1-------", {"low bongo": "x..x..x.", "conga": "..x..x.x", "china": "o....... ........"}
    ),
    "andes": Groove(8, "x.xxx.xx", "1...5...", {"low tom": "X...x.x.", "shaker": "x.xxx.xx"}),
    "africa": Groove(
        8,
        "a.cb.d.c b.dc.a.b",
        "1..5..8.",
        {"conga": "x..x.xx.", "low conga": "..X....X", "cabasa": "xoXoxoXo", "agogo bell": "x.x.xx.x"},
    ),
    "highlife": Groove(
        8,
        "abcdbcda",
        "1..13.5.",
        {"kick": "X...X...", "conga": "..x.x.xx", "shaker": "xxXxxxXx", "rim": "..x..x.. ..x.x..."},
    ),
    # ---- The east
    "hand drums": Groove(
        8, "x.....x.", "1.....5.", {"low bongo": "X..X....", "bongo": ".xx..x.x", "tambourine": "..o.x.o."}
    ),
    "caravan": Groove(
        8, "a.b.c.b.", "1...1.5.", {"low bongo": "X...X.x.", "bongo": "..x...xx", "triangle": "x.o.x.o."}
    ),
    "zen": Groove(8, "a...c...", "1-------", {"taiko drum": "X....... ......x.", "block": "........ ....x..."}),
    "lion dance": Groove(
        8, "x...x.x.", "1...5...", {"taiko drum": "X.X.XxxxX.X.XxX.", "china": "x...x...", "block": "..x...xx"}
    ),
    "bamboo": Groove(8, "a.cbd.cb", "1...5...", {"block": "x..x..x.", "low block": "..x...x.", "shaker": "o.x.o.x."}),
    # ---- The west
    "prairie": Groove(8, "x..xx.xx", "1...5...", {"low tom": "X..xX.x.", "shaker": "x.xxx.xx"}),
    "ragtime": Groove(8, "..x...x.", "1...5...", {"brush": "..x...x.", "block": "x..x..x."}, 0.1),
    "country": Groove(8, "..x...xx", "1...5...", {"kick": "X...X...", "brush": "..X...X.", "shaker": "xxxxxxxx"}),
    "outback": Groove(8, "..x...x.", "1--1--1-", {"claves": "x.x.x.xx", "low tom": "X..x..x."}),
    # ---- Winter
    "sleigh ride": Groove(
        8, "..x...x.", "1...5...", {"sleigh bells": "X.x.X.x.", "brush": "..x...x.", "block": "x.xxx.xx"}
    ),
    "quiet sky": Groove(8, "a---c---", "1-------", {"triangle": "o....... ........"}),
    "tiptoe": Groove(8, "..x...x.", "1.....5.", {"block": "....x... ......x.", "brush": "x...x..."}, 0.2),
    "haunted": Groove(8, "x-------", "1---5---", {"timpani drum": "x....... ........", "block": "........ x......."}),
    # ---- Toys and marches
    "toy march": Groove(8, "..x...x.", "1...5...", {"concert snare": "x.xxx.x.", "triangle": "X...x..."}),
    "march": Groove(
        8,
        "..x...x.",
        "1...5...",
        {"concert snare": "X..xX..xX.xxX.x.", "concert drum": "X...X...", "concert cymbals": "........ x......."},
    ),
    "polka": Groove(
        8, "..x...x.", "1...5...", {"brush slap": "..x...x.", "soft kick": "x...x...", "tambourine": "..o...o."}
    ),
    "bounce": Groove(8, "..x...x.", "1.5.1.5.", {"kick": "X...X...", "clap": "..x...x.", "shaker": "xoxoxoxo"}, 0.2),
    "pop": Groove(8, "x..x..x.", "1..11.5.", {"kick": "X..XX...", "clap": "..X...X.", "hat": "xxxxxxxx"}),
    "gallop": Groove(8, "..xx..xx", "1.1.5.5.", {"block": "X.xxX.xxX.xxX.xx", "concert snare": "..x...x."}),
    # ---- The casino of old
    "swing": Groove(
        8,
        "..x..x.. ...x...x",
        "1.3.5.8.",
        {"ride": "x.xxx.xx", "pedal hat": "..x...x.", "soft kick": "x.......", "brush": "......o. ...o...."},
        0.3,
    ),
    "big band": Groove(
        8,
        "x..x.... ..x....x",
        "1.3.5.8.",
        {"ride": "X.xxX.xx", "pedal hat": "..x...x.", "kick": "x...x...", "snare": "......x. ...x...."},
        0.3,
    ),
    "rhythm and blues": Groove(
        8, "x.x.x.x.", "1.335.58", {"kick": "X...X.x.", "snare": "..X...X.", "ride": "x.xxx.xx"}, 0.3
    ),
    "boogie": Groove(8, "..x..x..", "11335588", {"kick": "X...X...", "snare": "..X...X.", "hat": "x.xxx.xx"}, 0.3),
    "lounge": Groove(
        8, "x---..x- ..x-..x.", "1..5..3.", {"brush swirl": "x...x...", "rim": "......x.", "ride": "x.x.x.x."}, 0.15
    ),
    "soul": Groove(
        8,
        "..x...x.",
        "1..1.58.",
        {"kick": "X..x.X..", "snare": "..X...X.", "hat": "xxxxxxxx", "tambourine": "..x...x."},
        0.08,
    ),
    "gospel": Groove(6, "x.xx.x", "1..35.", {"kick": "X....x", "clap": "...X..", "tambourine": "x.xx.x"}, threes=True),
    "oompah": Groove(
        8,
        "..x...x.",
        "1...5...",
        {"concert drum": "x...x...", "concert snare": "..x...x.", "concert cymbals": "x....... ........"},
    ),
    # ---- Dances
    "disco": Groove(
        8,
        "..x..x.x",
        "1.8.1.8.",
        {"kick": "X.X.X.X.", "clap": "..X...X.", "open hat": ".x.x.x.x", "tambourine": "xoxoxoxoxoxoxoxo"},
    ),
    "house": Groove(
        8,
        "x..x..x.",
        "..1...1.",
        {
            "electro kick": "X.X.X.X.",
            "electro clap": "..X...X.",
            "electro open hat": ".x.x.x.x",
            "shaker": "oxoxoxoxoxoxoxox",
        },
    ),
    "funk": Groove(
        8,
        "..x..x......x.x.",
        "1..8..1...5.8.1.",
        {"kick": "X.....x...x.....", "snare": "....X..o.o..X..o", "hat": "x.xxx.xxx.xxx.xx"},
    ),
    "surf": Groove(8, "xxxxxxxx", "11115555", {"kick": "X..XX...", "snare": "..X.xX.. ..X..XX.", "ride": "x.x.x.x."}),
    "synthwave": Groove(
        8,
        "abcdabcd",
        "11111111 11111155",
        {"power kick": "X...X...", "power snare": "..X...X.", "electro hat": "xxxxxxxx"},
    ),
    "electro swing": Groove(
        8, "..x...x.", "1.3.5.3.", {"electro kick": "X.X.X.X.", "clap": "..X...X.", "hat": "xxxxxxxx"}, 0.28
    ),
    # ---- Stories
    "spy": Groove(8, "..x..x..", "1.1.35.3", {"bongo": "x.xxx.xx", "ride": "x.xxx.xx", "rim": "..x...x."}, 0.15),
    "caper": Groove(
        8, "..x...x. ..x.x...", "1.5.1.5n", {"hat": "x.xxx.xx", "rim": "..x...x.", "soft kick": "x...x..."}, 0.25
    ),
    "hero": Groove(
        8,
        "X..X..X.",
        "1.1.5.5.",
        {"concert snare": "x.xxX.xx", "kick": "X..X..X.", "concert cymbals": "x....... ........"},
    ),
    "ticking": Groove(
        8, "abcbabcd", "1..1..1.", {"block": "x.x.x.x.", "muted triangle": "o...o...", "electro kick": "x...x..."}
    ),
    "laboratory": Groove(
        8, "a.bcd.cb", "1...1.5.", {"muted triangle": "x..x..x.", "brush": "..x...x.", "soft kick": "x...x..."}
    ),
    "quiz": Groove(
        8,
        "x.x..x..",
        "1.1.5.8.",
        {"kick": "X...X.x.", "snare": "..X...X.", "hat": "xxxxxxxx", "cowbell": "x...x..."},
        0.1,
    ),
    "stars": Groove(8, "a.c.b.d.", "1-------", {"triangle": "o....... ....o..."}),
    "pastoral": Groove(6, "abcdcb", "1--5--", {"triangle": "o..... ......"}, threes=True),
    "jukebox": Groove(6, "xxxxxx", "1--5.n", {"soft kick": "X.....", "brush": "...X..", "ride": "xxxxxx"}, threes=True),
    "parade": Groove(
        6,
        "..x..x",
        "1..5..",
        {"concert snare": "X.xx.x X.xxxx", "concert drum": "X.....", "triangle": "...x.."},
        threes=True,
    ),
    "serenade": Groove(8, "abcdcbdc", "1---5---", {"triangle": "o....... ........", "shaker": "..o...o."}),
    "savanna": Groove(
        6,
        "a.cb.d",
        "1--5.1",
        {"conga": "..x.xx", "agogo bell": "x.x.xx .x.x.x", "low conga": "X..x..", "cabasa": "xoxxox"},
        threes=True,
    ),
    "bubbles": Groove(
        8,
        "a..c..b. ..d..c..",
        "1..5..1.",
        {"block": "..x..x.. ....x..x", "shaker": "o.x.o.xo", "soft kick": "x..x...."},
        0.1,
    ),
    "soft shoe": Groove(
        8, "..x...x.", "1...5..n", {"brush": "x.xxx.xx", "low block": "....x..x ..x.x...", "soft kick": "x...x..."}, 0.3
    ),
    "skipping": Groove(
        8, "a.bcb.cb", "1...5.3.", {"block": "x..x..x. ..x..x.x", "shaker": "o.x.o.xo", "soft kick": "x...x..."}, 0.28
    ),
    "mirrors": Groove(
        8,
        "a.bd.cb. b.cd.ba.",
        "1----5-. 5----1-.",
        {"soft kick": "x..x....", "shaker": "..o...o.", "triangle": "o....... ......o."},
    ),
    "grandfather clock": Groove(
        8, "a---c-b-", "1---5---", {"low block": "x...x...", "timpani drum": "x....... ........", "block": "..x...x."}
    ),
    "danse macabre": Groove(
        8,
        "..x...x. ..x.x.x.",
        "1...5..n",
        {"soft kick": "x...x...", "low block": "..x...x.", "castanets": "x.xx.x.. x.xxx.x."},
        0.15,
    ),
    "pickaxes": Groove(
        8, "x.....x.", "1...5.1.", {"floor tom": "X...X...", "anvil": "..x...x. ..x..xx.", "shaker": "x.x.x.x."}
    ),
    "belly dance": Groove(
        8, "..x.x.x.", "1..1..5.", {"low bongo": "X...X...", "bongo": ".x.x..xx", "tambourine": "x.o.x.oo"}
    ),
}
