"""Respins that a full first reel starts, for games with the part FirstReelRespins: what lies over the reels."""
from layouts import GOLD, TITLE, Node, include, label, layout, node, plate, timeline, title

ACTIONS = {
    "FirstOfManyMatrixStatesActions": ["RespinMode_WelcomeAnimation"],
    "MatrixStateTransitionActions": ["RespinMode_LeftRoundsAnimation", "NextMatrixState", "Respin"],
    "PostLastOfManyMatrixStatesActions": ["RespinMode_Finished"],
}
MUSIC = {
    "BackgroundMusicStates": {
        "Rounds": {"TransitionsEvents": {"MC_RespinStarted": "Respins"}},
        "Respins": {
            "AudioFileFormat": "Music/bonus_game.ogg",
            "ShouldRestoreVolume": True,
            "TransitionsEvents": {"MC_RespinFinished": "@Rounds"},
        },
    }
}
PATHS = {
    "RespinCCBTagPath": "30",
    "RespinLayerNodeTag": 1,
    "GlowsContainerTagPath": "1,1",
    "StickyIconsContainerTagPath": "1,2",
    "RespinsCounterTagPath": "1,4,1",
}  # with the layout at the tag 30


def comes(name, start, end):
    return {name: {"scale": [(0, 0), (start, 0), (start + 0.3, 1, "backOut 2"), (end - 0.2, 1), (end, 0)]}}


def banner(size, words, moves, **more):
    """It comes over the middle of the reels and goes with its timeline."""
    return node(plate((520, 96), (0, 0)), words, at=(size[0] / 2, size[1] / 2), scale=0, during=moves, **more)


def over_reels(zone, about, size, figure, words, more=(), timelines=()):
    """The `figure` has the tag 3 and the size of a reel; "held.ccbi" is the light behind a symbol that stays. It gets
    the size of the machine."""
    width, height = size
    lights = node(
        *(
            include(f"{zone}_held.ccbi", (width * (reel + 0.5) / 5, height * (3.5 - row) / 4), visible=False)
            for row in range(4)
            for reel in range(1, 5)
        ),
        size=size,
        tag=1,
    )
    return layout(
        about,
        node(
            lights,
            Node("Layer", size=size, position=(0, 0), tag=2),
            figure,
            banner(size, title(words, (0, 2), size=46), comes("Welcome", 0.7, 2.6)),
            banner(
                size, label("", 44, (0, 2), GOLD, font=TITLE, stroke=5, tag=1), comes("RespinsLeft", 0.05, 1.3), tag=4
            ),
            *more,
            size=size,
            tag=1,
        ),
        size=(0, 0),
        timelines=[timeline("Welcome", 2.6), timeline("RespinsLeft", 1.3), timeline("InRespins", 0.8), *timelines],
    )
