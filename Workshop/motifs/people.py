"""Portraits of people, each in a box of 130 × 130: person() draws one from his skin, hair, eyes, expression, clothes
and hat, and a new character is a line like those at the end."""
import math
from dataclasses import dataclass

from draw import ball, shape, star, symbol
from motifs import both, circle, curve, ellipse
from motifs.wardrobe import CLOTHES, HAIR_STYLES, HATS, INK, Hat
from sheets import alone, gradients


# Light, middle and shade, and the outline.
SKIN = {
    "fair": ("#fff2e4", "#ffd9bd", "#e9a684", "#7c3f28"),
    "rosy": ("#ffeadf", "#ffc7ae", "#e0896c", "#7a3020"),
    "tanned": ("#ffdcb0", "#eeae74", "#b8703c", "#5c2a10"),
    "brown": ("#dca070", "#a8683c", "#6e3a1c", "#361505"),
    "dark": ("#a87450", "#74462c", "#462414", "#200c04"),
    "green": ("#e4f8a8", "#a4d45c", "#5c9434", "#1e4410"),
    "blue": ("#d4f6ff", "#6cc8f4", "#2c7cc8", "#0a2c66"),
    "pale": ("#ffffff", "#ece6f4", "#b4a6cc", "#463460"),
}
HAIR = {
    "blond": ("#fff4a8", "#ffcb45", "#cf7e12", "#6e3604"),
    "golden": ("#ffe082", "#f4a72c", "#b05c0c", "#5a2804"),
    "red": ("#ffa866", "#e0541c", "#8e1f08", "#460a02"),
    "brown": ("#c98850", "#84461e", "#47200c", "#220c04"),
    "black": ("#6c6490", "#2c2444", "#120c22", "#05020c"),
    "white": ("#ffffff", "#e8e8f4", "#a8a8c6", "#4a4a6c"),
    "pink": ("#ffd0f0", "#ff7cc8", "#c02c88", "#5c0a3c"),
    "violet": ("#e4b4ff", "#9c4ce0", "#521a94", "#240648"),
    "green": ("#d0ffa0", "#5cc43c", "#1c7428", "#06300c"),
}


# ---- The face

FACES = {
    "soft": "M65,27 C89,27 99,44 97,66 C95,84 80,102 65,106 C50,102 35,84 33,66 C31,44 41,27 65,27 Z",
    "strong": (
        "M65,27 C91,27 100,44 99,66 C99,82 96,91 86,100 Q76,108 65,108 Q54,108 44,100 C34,91 31,82 31,66 C30,44 39,27"
        " 65,27 Z"
    ),
    "round": "M65,29 C92,29 104,48 102,72 C100,94 84,106 65,106 C46,106 30,94 28,72 C26,48 38,29 65,29 Z",
    "long": "M65,25 C88,25 97,42 96,62 C96,80 86,98 76,106 Q65,114 54,106 C44,98 34,80 34,62 C33,42 42,25 65,25 Z",
}
BROWS = {
    "kind": "M-9,-13 Q1,-19.5 11,-13.5",
    "raised": "M-9,-16 Q1,-23 11,-16",
    "bold": "M-10,-11.5 Q2,-18 12,-16",
    "stern": "M-11,-9 Q0,-14 12,-18.5",
    "worried": "M-9,-18 Q2,-17 11,-11.5",
}


def eye(x, y, side, color, lady, gaze, lids, brow, brow_color, skin):
    """The side is 1 for the one at the right, whose outer corner lies there."""
    parts = shape("M-9.5,2.5 Q-7.5,-8.5 1,-9 Q9.5,-8.5 10.5,-0.5 Q7.5,8.2 0,8.4 Q-7,8.2 -9.5,2.5 Z", "#fff", "none", 0)
    over = ""
    if lids:  # half closed: proud, sly or at ease
        over += shape("M-11,2 Q-8,-10 1,-10.5 Q10.5,-10 12,-1 Q1,-4.5 -11,2 Z", lids, "none", 0) + curve(
            "M-10.5,2.5 Q1,-4.5 11.5,-1", INK, 3.4
        )
    else:
        over += curve("M-10,2.5 Q-7.5,-9 1,-9.4 Q9.5,-9 11,-0.5", INK, 3.4)
    over += curve("M-6,7.6 Q0,9.8 7,6.4", skin[3], 1.5, 0.55)
    if lady:
        over += shape("M4,-10 Q11,-9 17,-12.5 Q15.5,-4.5 10.5,1.5 Q10,-5 4,-10 Z", INK, "none", 0)
    over += curve(BROWS[brow], brow_color, 3.4 if lady else 5.4)
    iris = (
        circle(gaze, -0.6, 7.2, color, INK, 1.4)
        + curve(f"M{gaze - 4.4},2.4 Q{gaze},6.4 {gaze + 4.4},2.4", "#fff", 2, 0.4)
        + circle(gaze, -0.8, 3.8, INK)
        + circle(gaze + 2.7, -3.6, 2.5, "#fff")
        + circle(gaze - 2.6, 2, 1.2, "#fff", opacity=0.8)
    )
    mirror = "" if side > 0 else " scale(-1 1)"
    return (
        f'<g transform="translate({x} {y}){mirror}">{parts}</g><g transform="translate({x} {y})">{iris}</g>'
        f'<g transform="translate({x} {y}){mirror}">{over}</g>'
    )


def mouth(kind, lips, x):
    """Its middle is at x."""
    if kind in ("grin", "laugh"):
        deep = 103 if kind == "grin" else 105
        body = (
            shape(f"M49,89.5 Q65,96 81,89.5 Q79,{deep} 65,{deep} Q51,{deep} 49,89.5 Z", "#7b1020", INK, 2.6)
            + f'<path d="M52,92 Q65,97 78,92 L76.5,{deep - 7.5} Q65,{deep - 4} 53.5,{deep - 7.5} Z" fill="#fff"/>'
        )
        body += curve("M46.5,90.5 Q47.5,87.5 50,87 M83.5,90.5 Q82.5,87.5 80,87", INK, 2, 0.6)
    elif kind == "lips":
        body = (
            shape("M54,91.5 Q60.5,88.6 65,91 Q69.5,88.6 76,91.5 Q65,95.8 54,91.5 Z", lips[1], lips[2], 1.6)
            + shape("M54,91.5 Q65,95.8 76,91.5 Q72,100 65,100 Q58,100 54,91.5 Z", lips[0], lips[2], 1.6)
            + ellipse(66, 96.9, 4.2, 1.3, "#fff", opacity=0.65)
            + curve("M52.5,90.4 L54,91.5 Q65,95.8 76,91.5 L77.5,90.4", lips[2], 2)
        )
    elif kind == "smirk":
        body = (
            curve("M53,94.5 Q66,99 78,90", INK, 3)
            + curve("M76,87.6 Q79.6,88 80.6,91.4", INK, 2, 0.7)
            + curve("M61,101.5 Q66,102.5 70,100.6", INK, 2, 0.25)
        )
    elif kind == "calm":
        body = curve("M54,94 Q65,96.5 76,94", INK, 3.2) + curve("M60,100 Q65,101.5 70,100", INK, 2, 0.35)
    else:
        body = (
            curve("M52,91 Q65,101.5 78,91", INK, 3)
            + curve("M50,91.6 Q51,90 53,89 M80,91.6 Q79,90 77,89", INK, 2, 0.7)
            + curve("M60,102 Q65,103.5 70,102", INK, 2, 0.3)
        )
    return f'<g transform="translate({x - 65} 0)">{body}</g>'


BEARDS = {
    "full": (
        "M31,62 Q35,80 47,83 Q56,79 65,83 Q74,79 83,83 Q95,80 99,62 Q106,96 90,114 Q78,126 65,127 Q52,126 40,114 Q24,96"
        " 31,62 Z"
    ),
    "long": (
        "M31,62 Q35,80 47,83 Q56,79 65,83 Q74,79 83,83 Q95,80 99,62 Q108,92 96,112 Q88,122 84,127 H46 Q42,122 34,112"
        " Q22,92 31,62 Z"
    ),
    "goatee": "M52,99 Q65,105 78,99 Q80,116 65,124 Q50,116 52,99 Z",
}


def nose(middle, turn, lady, tones):
    return (
        curve(f"M{middle - 3 + turn},83 Q{middle + 1 + turn},87 {middle + 5 + turn},83", tones[3], 2.6, 0.85)
        + ellipse(middle + 1 + turn, 79.5, 2.6, 2.2, "#fff", opacity=0.5)
        if lady
        else shape(
            (
                f"M{middle - 1 + turn},70 Q{middle - 9 + turn},84 {middle - 6 + turn},87 Q{middle + turn},91"
                f" {middle + 7 + turn},87 Q{middle + 10 + turn},82 {middle + 3 + turn},72 Z"
            ),
            tones[1],
            "none",
            0,
        )
        + curve(
            (
                f"M{middle - 7 + turn},83 Q{middle - 8 + turn},88 {middle - 2 + turn},88 Q{middle + 2 + turn},89.5"
                f" {middle + 6 + turn},87.5 Q{middle + 9 + turn},85 {middle + 6 + turn},80"
            ),
            tones[3],
            2.8,
        )
        + ellipse(middle + 1 + turn, 81, 3.4, 2.8, "#fff", opacity=0.45)
    )


def wrinkles(middle, color):
    return curve(
        (
            f"M{middle - 9},51 Q{middle},48 {middle + 9},51 M{middle - 26},78 Q{middle - 22},81 {middle - 18},80"
            f" M{middle + 26},78 Q{middle + 22},81 {middle + 18},80"
        ),
        color,
        2,
        0.45,
    )


def beard_of(kind, middle, locks):
    found = shape(BEARDS[kind], "url(#hair)", locks[3], 3.8) + curve(
        "M44,96 Q48,110 56,118 M86,96 Q82,110 74,118 M65,106 V121", locks[0], 2.6, 0.55 if kind != "goatee" else 0
    )
    if kind != "goatee":
        found += (
            shape(
                (
                    f"M{middle - 13},90 Q{middle},88 {middle + 13},90 Q{middle + 9},101 {middle},101"
                    f" Q{middle - 9},101 {middle - 13},90 Z"
                ),
                "#8a2030",
                INK,
                2.4,
            )
            + f'<path d="M{middle - 10},91.5 Q{middle},90 {middle + 10},91.5 L{middle + 8},95 H{middle - 8} Z"'
            ' fill="#fff"/>'
        )
    return found


def moustache_of(kind, middle, locks):
    long = (
        "M65,86 Q52,80 42,88 Q36,95 24,89 Q32,105 50,100 Q61,98 65,92 Q69,98 80,100 Q98,105 106,89 Q94,95 88,88"
        " Q78,80 65,86 Z"
    )
    return (
        f'<g transform="translate({middle - 65} 0)">'
        + shape(
            (
                long
                if kind == "long"
                else (
                    "M65,86 Q54,82 46,90 Q42,96 36,95 Q44,102 56,98 Q63,96 65,92 Q67,96 74,98 Q86,102 94,95 Q88,96"
                    " 84,90 Q76,82 65,86 Z"
                )
            ),
            "url(#hair)",
            locks[3],
            3,
        )
        + curve("M48,92 Q54,88 61,90 M82,92 Q76,88 69,90", locks[0], 2, 0.6)
        + "</g>"
    )


def spectacles(middle, color):
    return "".join(
        circle(middle + side * 15.5, 69, 14, "#d5fbff", color, 3.6).replace("/>", ' fill-opacity="0.22"/>')
        for side in (-1, 1)
    ) + curve(f"M{middle - 2},67 Q{middle},64 {middle + 2},67", color, 3.4)


def necklace_of(kind):
    """Of pearls, or a chain with a ball of that colour."""
    if kind == "pearls":
        return "".join(
            circle(round(65 + 24 * math.cos(a), 1), round(103 + 15 * math.sin(a), 1), 3.6, "#fff", "#8a7a9c", 1.6)
            for a in (math.radians(d) for d in range(10, 171, 20))
        )
    return (
        curve("M44,108 Q65,128 86,108", "#6b3300", 6.5)
        + curve("M44,108 Q65,128 86,108", "#ffd84a", 3.6)
        + ball(65, 121, 6, kind, "#5d2a04", line=2.4)
    )


def eye_patch(x):
    return (
        curve("M30,50 L100,62", INK, 3.4)
        + shape(
            f"M{x - 12},58 Q{x},53 {x + 12},61 Q{x + 12},78 {x},80 Q{x - 11},77 {x - 12},58 Z",
            "#2c2438",
            INK,
            3,
        )
        + curve(f"M{x - 6},62 Q{x},59 {x + 5},62", "#fff", 2, 0.4)
    )


def wings(*colors):
    wing = shape(
        "M58,96 Q20,108 -6,84 Q-14,64 4,60 Q-18,38 -8,14 Q8,-4 36,24 Q56,50 58,96 Z", "url(#wings)", "#8a4ab0", 3.4
    ) + curve("M52,88 Q26,56 8,24 M50,92 Q26,84 6,76", "#fff", 3, 0.8)
    return gradients(wings=colors or ("#ffffff", "#d8f4ff", "#ffb4ec")) + both(wing)


# ---- A person


@dataclass(eq=False)
class Portrait:
    """What `hair`, `hat` and `wears` can be stands in wardrobe.py."""

    skin: str = "fair"
    lady: bool = True
    old: bool = False
    size: float = 1
    turn: float = 0  # moves the features to a side, as if the head turned there
    tilt: float = 0  # of the head, in degrees
    behind: str = ""  # more to draw, below all
    before: str = ""  # and above

    # ---- The face

    face: str | None = None
    eyes: str = "#3a8ae0"
    brows: str | tuple = "kind"  # or one for each side
    lids: str | None = None
    gaze: float = 0
    patch: bool = False  # over an eye
    glasses: str | None = None
    mouth: str = "lips"
    lips: tuple = ("#ff6a7a", "#d8304a", "#7b0c20")
    blush: bool = True
    ears: str | None = None  # or "pointed"
    earrings: str | None = None

    # ---- Hair and hat

    hair: str = "long"
    color: str = "brown"
    beard: str | None = None
    moustache: str | bool = False
    hat: str | None = None
    felt: tuple = ("#7a6a9c", "#3a2a5c", "#160a2c")
    band: tuple = ("#ffd84a", "#c27a0a")

    # ---- Below the head

    wears: str | None = "blouse"  # none: a head alone
    cloth: tuple = ("#c8f0ff", "#4aa8f0", "#1a5cc0")
    edge: str = "#0c1c4a"
    necklace: str | None = None
    body: str = ""  # figures.py draws the whole one

    def __post_init__(self):
        self.tones, self.locks = SKIN[self.skin], HAIR[self.color]
        self.outline = self.tones[3]
        self.worn = HATS[self.hat](self.edge) if self.hat else Hat("", 1)
        self.middle = 65 + 3 * self.turn

    def draw_ears(self):
        if self.ears == "pointed":
            return both(
                shape("M34,60 Q20,50 8,40 Q10,66 22,78 Q30,84 36,78 Z", "url(#skin)", self.outline, 3.6)
                + curve("M17,52 Q22,64 30,70", self.outline, 2, 0.5)
            )
        if self.lady and not self.ears and self.hair in ("long", "wavy", "bob", "curly"):
            return both("")
        return both(
            ellipse(32, 70, 7.5, 10, "url(#skin)", self.outline, 3.6)
            + curve("M29,66 Q33,69 31,75", self.outline, 2, 0.5)
        )

    def draw_earrings(self):
        fill = "url(#gold)" if self.earrings == "gold" else "#fff"
        return "".join(circle(x, 84, 4.4, fill, "#5d2a04", 2) for x in (31, 99)) if self.earrings else ""

    def draw_eye(self, side):
        x = self.middle + side * (15.5 if self.lady else 15) - (self.turn if side * self.turn > 0 else 0)
        if self.patch and side > 0:
            return eye_patch(x)
        brow = self.brows if isinstance(self.brows, str) else self.brows[side > 0]
        lid = self.lids and self.tones[1]
        return eye(x, 69, side, self.eyes, self.lady, self.gaze, lid, brow, self.locks[2], self.tones)

    def draw_shadows(self, face):
        """What lies on the face, and only there."""
        front = HAIR_STYLES[self.hair][1]
        cheeks = "".join(ellipse(self.middle + side * 22, 84, 7, 5, "#ff5a5a", opacity=0.34) for side in (-1, 1))
        return (
            f'<clipPath id="inside"><path d="{face}"/></clipPath><g clip-path="url(#inside)">'
            + (f'<path d="{front}" fill="{self.outline}" opacity="0.28" transform="translate(1 6)"/>' if front else "")
            + f'<path d="M104,30 Q96,92 60,110 H110 Z" fill="{self.tones[2]}" opacity="0.4"/>'
            + ellipse(50, 50, 12, 8, "#fff", opacity=0.3)
            + (cheeks if self.blush else "")
            + "</g>"
        )

    def draw_hair(self, path, line, lights, width, opacity):
        return (
            f'<path d="{path}" fill="url(#hair)" stroke="{self.locks[3]}" stroke-width="{line}"'
            ' stroke-linejoin="round"/>' + (curve(lights, self.locks[0], width, opacity) if lights else "")
            if path
            else ""
        )

    def draw_head(self):
        _, front, _, front_lights = HAIR_STYLES[self.hair]
        face = FACES[self.face or ("soft" if self.lady else "strong")]
        return (
            self.draw_ears()
            + self.draw_earrings()
            + f'<path d="{face}" fill="url(#skin)" stroke="{self.outline}" stroke-width="4"/>'
            + self.draw_shadows(face)
            + (wrinkles(self.middle, self.outline) if self.old else "")
            + (mouth(self.mouth, self.lips, self.middle) if self.beard not in ("full", "long") else "")
            + nose(self.middle, self.turn, self.lady, self.tones)
            + (beard_of(self.beard, self.middle, self.locks) if self.beard else "")
            + (moustache_of(self.moustache, self.middle, self.locks) if self.moustache else "")
            + self.draw_eye(-1)
            + self.draw_eye(1)
            + (spectacles(self.middle, self.glasses) if self.glasses else "")
            + self.draw_hair(front, 3.6, front_lights, 3, 0.75)
            + self.worn.over
        )

    def draw_shoulders(self):
        beads = necklace_of(self.necklace) if self.necklace else ""
        if self.body:
            return self.body + beads
        if not self.wears:
            return ""
        neck = (
            "M53,92 H77 Q77,106 88,109 Q110,112 116,127 H14 Q20,112 42,109 Q53,106 53,92 Z"
            if self.lady
            else "M47,92 H83 Q83,104 92,106 Q118,110 124,127 H6 Q12,110 38,106 Q47,104 47,92 Z"
        )
        return (
            shape(neck, "url(#skin)", self.outline, 4)
            + f'<path d="M54,104 Q65,112 76,104 Q74,116 65,118 Q56,116 54,104 Z" fill="{self.outline}" opacity="0.3"/>'
            + CLOTHES[self.wears](self.edge)
            + beads
        )

    def draw(self):
        back, _, back_lights, _ = HAIR_STYLES[self.hair]
        behind_head = self.worn.behind + self.draw_hair(back, 4, back_lights, 4, 0.5)
        size = self.size
        if not self.body:  # which has room above
            stands_high = self.hair == "bun" and self.hat in (None, "veil")
            size *= self.worn.size * (0.93 if stands_high else 1)
        colors = gradients(
            skin=self.tones[:3],
            hair=self.locks[:3],
            cloth=self.cloth,
            hat=self.felt,
            band=self.band,
            lining=("#ff6a5c", "#c0142a", "#5c0010"),
            steel=("#ffffff", "#c4d0e8", "#6a7a9e", "#a4b2d0"),
            plume=("#ffffff", "#ffc2e4", "#e0559c"),
            ivory=("#fffdf0", "#f0dcae", "#b08a4c"),
            leafs=("#d8ff8c", "#5cb82c", "#1c6a14"),
        )
        lean = f'transform="rotate({self.tilt} 65 104)"'
        body = (
            f"{self.behind}<g {lean}>{behind_head}</g>{self.draw_shoulders()}<g {lean}>{self.draw_head()}</g>"
            f"{self.before}"
        )
        return alone(
            colors
            + symbol(f'<g transform="translate({65 - 65 * size:.1f} {127 - 127 * size:.1f}) scale({size})">{body}</g>')
        )


def person(**look):
    return Portrait(**look).draw()


# ---- Characters


def lady(draw=person):
    return draw(
        hair="wavy",
        color="brown",
        eyes="#2f9c5c",
        wears="gown",
        cloth=("#ff9a9a", "#e0243c", "#7b0016"),
        edge="#4a0410",
        necklace="pearls",
        earrings="pearl",
        turn=0.6,
        tilt=-4,
    )


def gentleman(draw=person):
    return draw(
        lady=False,
        hair="short",
        color="brown",
        eyes="#6a4a2c",
        wears="tails",
        cloth=("#5a5a80", "#26264a", "#0c0c22"),
        edge="#05050f",
        mouth="smirk",
        moustache=True,
        hat="top",
        felt=("#5a5a80", "#26264a", "#0c0c22"),
        band=("#ff6a5c", "#a0101c"),
        brows=("kind", "raised"),
        turn=-0.6,
    )


def hero(draw=person):
    return draw(
        lady=False,
        skin="tanned",
        hair="quiff",
        color="black",
        eyes="#2a8ae0",
        wears="caped",
        cloth=("#8cd0ff", "#2a7ae0", "#0c2c8c"),
        mouth="grin",
        brows="bold",
        turn=0.6,
        tilt=3,
    )


def heroine(draw=person):
    return draw(
        hair="tail",
        color="red",
        eyes="#35a51f",
        wears="caped",
        cloth=("#d8a8ff", "#8a3ae0", "#3a0a8c"),
        brows="bold",
        mouth="smirk",
        turn=-0.6,
        tilt=-3,
    )


def witch(draw=person):
    return draw(
        skin="green",
        hair="long",
        color="violet",
        eyes="#e0a01a",
        wears="cloak",
        cloth=("#6a5a9c", "#2c1a5c", "#100624"),
        edge="#0a0418",
        hat="witch",
        felt=("#8a6ac8", "#40207c", "#180838"),
        band=("#ffb45c", "#d8541a"),
        lips=("#c04ae0", "#7a1ab0", "#380458"),
        lids="sly",
        brows="stern",
        mouth="smirk",
        turn=0.6,
    )


def pirate(draw=person):
    return draw(
        lady=False,
        skin="tanned",
        hair="flowing",
        color="brown",
        eyes="#3a2a1c",
        wears="tunic",
        cloth=("#ff8a7a", "#c8202c", "#6b0410"),
        edge="#2c0408",
        hat="tricorn",
        felt=("#5c4c6c", "#2c2038", "#100814"),
        beard="full",
        moustache=True,
        patch=True,
        brows="bold",
        earrings="gold",
    )


def pirate_lady(draw=person):
    return draw(
        skin="tanned",
        hair="wavy",
        color="red",
        eyes="#2a9ca0",
        wears="blouse",
        cloth=("#6a5a7c", "#342444", "#140a1c"),
        edge="#140a1c",
        hat="bandana",
        felt=("#ff8a7a", "#e0202c", "#80040e"),
        earrings="gold",
        mouth="smirk",
        brows=("kind", "raised"),
        turn=0.6,
        tilt=4,
    )


def cowboy(draw=person):
    return draw(
        lady=False,
        skin="tanned",
        hair="short",
        color="golden",
        eyes="#3a8ae0",
        wears="shirt",
        cloth=("#a8d4ff", "#4a84d0", "#1c3c8c"),
        hat="cowboy",
        felt=("#e0a868", "#a0602c", "#5a2c0e"),
        edge="#34160a",
        band=("#7a2c14", "#3c1006"),
        mouth="smirk",
        brows="bold",
        turn=-0.6,
        tilt=-3,
    )


def cowgirl(draw=person):
    return draw(
        hair="braids",
        color="blond",
        eyes="#2a8ae0",
        wears="shirt",
        cloth=("#ffd0e4", "#f06aa8", "#a81c5c"),
        hat="cowboy",
        felt=("#ffe8c0", "#dca868", "#94602c"),
        edge="#4a2208",
        band=("#ff7ab0", "#c02468"),
        mouth="grin",
        turn=0.6,
        tilt=3,
    )


def bride(draw=person):
    return draw(
        hair="bun",
        color="golden",
        eyes="#3a9ce0",
        wears="gown",
        cloth=("#ffffff", "#f4ecff", "#c8b8e0"),
        edge="#6a5a8c",
        hat="veil",
        necklace="pearls",
        earrings="pearl",
        turn=0.5,
        tilt=-4,
    )


def groom(draw=person):
    return draw(
        lady=False,
        hair="slick",
        color="brown",
        eyes="#5a7a3c",
        wears="tails",
        cloth=("#7a7a9c", "#34345c", "#121230"),
        edge="#08081c",
        mouth="smile",
        turn=-0.5,
        tilt=3,
    )


def king(draw=person):
    return draw(
        lady=False,
        hair="flowing",
        color="white",
        eyes="#3a7ad0",
        wears="ermine",
        cloth=("#ff8a7a", "#d01c2c", "#6b0010"),
        edge="#4a0008",
        hat="crown",
        beard="full",
        moustache="long",
        brows="kind",
    )


def queen(draw=person):
    return draw(
        hair="bun",
        color="red",
        eyes="#35a55c",
        wears="ermine",
        cloth=("#d8a0ff", "#8a2ad0", "#3c0a70"),
        edge="#28044c",
        hat="crown",
        necklace="greenBall",
        earrings="gold",
        lids="proud",
        brows="raised",
        turn=0.5,
    )


def princess(draw=person):
    return draw(
        hair="long",
        color="blond",
        eyes="#4a7ae0",
        wears="dress",
        cloth=("#ffd8f0", "#ff8cc8", "#c83a8c"),
        edge="#6b0a40",
        hat="tiara",
        necklace="blue",
        mouth="lips",
        turn=-0.5,
        tilt=4,
    )


def prince(draw=person):
    return draw(
        lady=False,
        hair="flowing",
        color="golden",
        eyes="#2a8ae0",
        wears="tunic",
        cloth=("#a8ecff", "#3a9ce0", "#104a9c"),
        hat="tiara",
        mouth="smile",
        turn=0.5,
        tilt=-3,
    )


def genie(draw=person):
    return draw(
        lady=False,
        skin="blue",
        hair="bald",
        color="black",
        eyes="#e08a1a",
        wears="vest",
        cloth=("#e0a0ff", "#9a30e0", "#48088c"),
        edge="#24044c",
        hat="turban",
        felt=("#ffffff", "#ffe4a8", "#e0a04a"),
        beard="goatee",
        mouth="grin",
        earrings="gold",
        brows=("bold", "raised"),
        ears="pointed",
    )


def fairy(draw=person):
    return draw(
        hair="bob",
        color="pink",
        eyes="#9b4ae0",
        wears="gown",
        cloth=("#e4ffc0", "#8cdc4a", "#3c9a24"),
        edge="#14500c",
        hat="flowers",
        behind=wings(),
        ears="pointed",
        size=0.87,
        mouth="lips",
        lips=("#ff8cc4", "#e0408c", "#8c1050"),
        turn=0.6,
        tilt=5,
    )


def wizard(draw=person):
    return draw(
        lady=False,
        hair="flowing",
        color="white",
        eyes="#5a4ae0",
        wears="cloak",
        cloth=("#8a9cff", "#3a40d0", "#14146c"),
        edge="#0a0a3c",
        hat="witch",
        felt=("#8a9cff", "#3a40d0", "#14146c"),
        beard="long",
        moustache="long",
        old=True,
    )


def knight(draw=person):
    return draw(
        lady=False,
        hair="bald",
        color="golden",
        eyes="#3a8ae0",
        wears="armour",
        hat="plumed",
        mouth="smirk",
        brows="bold",
        turn=0.5,
    )


def viking(draw=person):
    return draw(
        lady=False,
        skin="rosy",
        hair="flowing",
        color="red",
        eyes="#2a9cc0",
        wears="ermine",
        cloth=("#c98850", "#84461e", "#47200c"),
        edge="#220c04",
        hat="horned",
        beard="long",
        moustache="long",
        brows="bold",
    )


def captain(draw=person):
    return draw(
        lady=False,
        skin="rosy",
        hair="short",
        color="white",
        eyes="#2a7ac0",
        wears="suit",
        cloth=("#6a84c8", "#24387c", "#0a143c"),
        edge="#060c28",
        hat="captain",
        felt=("#4a5c9c", "#1c2c60", "#0a1030"),
        beard="full",
        moustache=True,
        old=True,
    )


def adventurer(draw=person):
    return draw(
        lady=False,
        skin="tanned",
        hair="short",
        color="brown",
        eyes="#6a8a3c",
        wears="shirt",
        cloth=("#f0dcb0", "#c8a468", "#84602c"),
        edge="#3c2408",
        hat="fedora",
        felt=("#c0885a", "#7c4c28", "#40220e"),
        band=("#4a2c14", "#241206"),
        mouth="grin",
        brows=("kind", "raised"),
        turn=0.6,
        tilt=-4,
    )


def explorer(draw=person):
    return draw(
        hair="tail",
        color="brown",
        eyes="#5a9c3c",
        wears="shirt",
        cloth=("#e0f0b0", "#9cb45c", "#54702c"),
        edge="#243408",
        hat="fedora",
        felt=("#f0dcb0", "#c8a468", "#84602c"),
        band=("#7c4c28", "#40220e"),
        mouth="smile",
        turn=-0.6,
        tilt=4,
    )


def pharaoh_queen(draw=person):
    return draw(
        skin="tanned",
        hair="bob",
        color="black",
        eyes="#2a9c6a",
        wears="tunic",
        cloth=("#ffffff", "#f0e4c8", "#c0a470"),
        edge="#5c4010",
        hat="asp",
        necklace="blue",
        earrings="gold",
        lids="proud",
        lips=("#e0604a", "#a82c1c", "#540c04"),
    )


def vampire(draw=person):
    return draw(
        lady=False,
        skin="pale",
        hair="slick",
        color="black",
        eyes="#e0202c",
        wears="cloak",
        cloth=("#4a4060", "#1c1430", "#08040f"),
        edge="#05020a",
        face="long",
        brows="stern",
        mouth="smirk",
        lids="sly",
        ears="pointed",
        blush=False,
        before=(
            '<path d="M58,96.5 l2.6,7 l3,-6.2 Z M69,96.6 l2.6,6.4 l3,-7.6 Z" fill="#fff" stroke="#24101c"'
            ' stroke-width="1.4"/>'
        ),
    )


def fortune_teller(draw=person):
    return draw(
        skin="brown",
        hair="curly",
        color="black",
        eyes="#9b5ae0",
        wears="gown",
        cloth=("#ffb45c", "#e0601a", "#84240a"),
        edge="#3c0c04",
        hat="bandana",
        felt=("#c88cff", "#7a2ac8", "#340a64"),
        earrings="gold",
        necklace="purpleBall",
        lids="sly",
        lips=("#e0506a", "#a01c3c", "#50081c"),
        turn=0.5,
        tilt=-4,
    )


def chef(draw=person):
    return draw(
        lady=False,
        skin="rosy",
        face="round",
        hair="fringe",
        color="brown",
        eyes="#5a3a1c",
        wears="blouse",
        cloth=("#ffffff", "#f0f0fa", "#c0c4dc"),
        edge="#5a6484",
        hat="chef",
        moustache="long",
        mouth="smile",
    )


def santa(draw=person):
    return draw(
        lady=False,
        skin="rosy",
        face="round",
        hair="flowing",
        color="white",
        eyes="#2a7ac0",
        wears="ermine",
        cloth=("#ff8a7a", "#e0202c", "#80040e"),
        edge="#4a0008",
        hat="santa",
        beard="long",
        moustache="long",
        old=True,
    )


def grandmother(draw=person):
    return draw(
        hair="bun",
        color="white",
        eyes="#4a8ac0",
        face="round",
        wears="blouse",
        cloth=("#e0c8ff", "#a07ad8", "#5a3c94"),
        edge="#2a1450",
        glasses="#a8641a",
        mouth="smile",
        old=True,
        tilt=-3,
    )


def riding_hood(draw=person):
    return draw(
        hair="braids",
        color="brown",
        eyes="#6a4a2c",
        wears="blouse",
        cloth=("#ffffff", "#f0e4f0", "#c0a8c8"),
        edge="#5c2c4a",
        hat="hood",
        felt=("#ff7a6a", "#e0202c", "#80040e"),
        mouth="smile",
        turn=0.5,
        tilt=4,
    )


def elf(draw=person):
    return draw(
        lady=False,
        hair="long",
        color="blond",
        eyes="#35a55c",
        face="long",
        wears="tunic",
        cloth=("#c0f08c", "#5cac3c", "#246c1c"),
        edge="#0a3408",
        hat="wreath",
        ears="pointed",
        mouth="calm",
        brows="bold",
        turn=-0.5,
    )


def leprechaun(draw=person):
    return draw(
        lady=False,
        skin="rosy",
        hair="curly",
        color="red",
        eyes="#2c9c3c",
        wears="tails",
        cloth=("#a8f07a", "#2c9c3c", "#0c4c20"),
        edge="#062c10",
        hat="buckled",
        felt=("#a8f07a", "#2c9c3c", "#0c4c20"),
        beard="full",
        brows=("kind", "raised"),
        face="round",
    )


def sheriff(draw=person):
    return draw(
        lady=False,
        skin="tanned",
        hair="short",
        color="brown",
        eyes="#4a7a9c",
        wears="vest",
        cloth=("#b8785c", "#6c3c24", "#34180c"),
        edge="#1c0c04",
        hat="cowboy",
        felt=("#8c84a0", "#4a4460", "#201c30"),
        band=("#ffd84a", "#c27a0a"),
        moustache="long",
        brows="stern",
        before=shape(star(106, 112, 11, 5), "url(#gold)", "#6b3300", 2.6),
    )


def samurai(draw=person):
    return draw(
        lady=False,
        skin="tanned",
        hair="slick",
        color="black",
        eyes="#5a2c14",
        wears="armour",
        hat="kabuto",
        felt=("#ff7a6a", "#c0182c", "#5c0410"),
        edge="#2c0408",
        brows="stern",
        mouth="calm",
        blush=False,
        beard="goatee",
    )


def geisha(draw=person):
    return draw(
        skin="pale",
        hair="bun",
        color="black",
        eyes="#4a2c2c",
        wears="kimono",
        cloth=("#ff9ac0", "#d82c6c", "#7c0c3c"),
        band=("#ffe27a", "#d8941c"),
        edge="#4a0424",
        hat="pins",
        lids="calm",
        lips=("#ff4a5a", "#c80c28", "#5c0010"),
        turn=0.4,
        tilt=4,
    )


def angel(draw=person):
    return draw(
        hair="wavy",
        color="blond",
        eyes="#3a9cf0",
        wears="gown",
        cloth=("#ffffff", "#f0f4ff", "#b4c4e8"),
        edge="#4a5c8c",
        hat="halo",
        behind=wings("#ffffff", "#f0f6ff", "#b8ccf0"),
        size=0.94,
        turn=-0.4,
        tilt=-4,
    )


def devil(draw=person):
    return draw(
        skin="rosy",
        hair="long",
        color="black",
        eyes="#e0402c",
        wears="gown",
        cloth=("#ff8a7a", "#e0182c", "#74000f"),
        edge="#3c0008",
        hat="horns",
        lids="sly",
        brows="stern",
        lips=("#ff3a4a", "#b80820", "#4a0008"),
        necklace="redBall",
        turn=0.5,
        tilt=3,
    )


def cupid(draw=person):
    return draw(
        lady=False,
        skin="rosy",
        face="round",
        hair="curly",
        color="golden",
        eyes="#3a8ae0",
        wears="vest",
        cloth=("#ffffff", "#ffe4f0", "#e8a0c0"),
        edge="#8c3c64",
        behind=wings("#ffffff", "#fff0f8", "#ffb8d8"),
        mouth="grin",
        brows="raised",
        size=0.85,
    )


def dwarf(draw=person):
    return draw(
        lady=False,
        skin="rosy",
        face="round",
        hair="fringe",
        color="brown",
        eyes="#3a7a9c",
        wears="tunic",
        cloth=("#a8d0ff", "#3c74c0", "#14346c"),
        edge="#081c3c",
        hat="gnome",
        felt=("#ff8a7a", "#d81c2c", "#780410"),
        band=("#ffffff", "#d8dcec"),
        beard="long",
        moustache="long",
        brows="kind",
    )


def mermaid(draw=person):
    return draw(
        hair="wavy",
        color="red",
        eyes="#1ca89c",
        wears="shells",
        cloth=("#f0c8ff", "#b05ce0", "#5c1c94"),
        edge="#300a54",
        hat="starfish",
        necklace="pearls",
        turn=-0.5,
        tilt=-4,
    )


def detective(draw=person):
    return draw(
        lady=False,
        hair="short",
        color="brown",
        eyes="#5a6a3c",
        face="long",
        wears="suit",
        cloth=("#d8b484", "#94683c", "#4c301a"),
        edge="#24140a",
        hat="deerstalker",
        felt=("#e0bc8c", "#a4764a", "#5c3c20"),
        band=("#8c4c2c", "#4a2414"),
        mouth="smirk",
        brows=("stern", "raised"),
        turn=0.6,
    )
