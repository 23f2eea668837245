"""What bonus games in stages share: the layout that has places for their layers, and the settings that lead there. Such
a game's class derives from ConfigurableMultiStrikeBonusSceneLayer.

Its files are named after the zone: "…_bonus.ccbi" is the layout with the places, "…_bonus_hud.ccbi" the display,
"…_bonus_welcome.ccbi" and "…_bonus_summary.ccbi" the popups, "…_bonus_stage_0.ccbi" and so on the stages. A stage has a
menu with its items (1), a reward for each (2), and an animation for each (3); all three are there, though they may be
empty."""
from layouts import MIDDLE, layout, page, timeline

STAGE, HUD, WELCOME, SUMMARY = 11, 31, 32, 33  # tags; that of the first stage


POPUP_SOUNDS = {
    "bonus sound welcome page popup": "Gift_Free_Rounds.wav",
    "bonus sound congratulation page popup": "Gift_Level_Up.wav",
    "bonus background sound mp3": "Music/bonus_game.ogg",
}


def formula_keys(key):
    """How the summary explains a win: a text of the game for all cases, or with "%s" one for each."""
    return {
        f"Formula{kind}LocalizationKey": key.replace("%s", kind)
        for kind in ("Normal", "Scatter", "Bonus", "ScatterBonus")
    }


def transition(stage):
    """To the next one."""
    return f"Transition {stage}-{stage + 1} Timeline"


def stage_place(stage, count, tag=None):
    """It grows where the one before has vanished."""
    moves = {}
    if stage + 1 < count:
        moves[transition(stage)] = {"scale": [(0, 1), (0.35, 0, "sineIn")]}
    if stage > 0:
        moves[transition(stage - 1)] = {"scale": [(0, 0), (0.4, 0), (0.8, 1, "backOut 1.4")]}
    return page(anchor=(0.5, 0.5), position=MIDDLE, tag=tag or STAGE + stage, during=moves)


def places(about, *background, stages, display_from=1):
    """The display of lives and win comes with one of the stages. A welcome that stays goes with the first one."""
    names = [transition(stage) for stage in range(stages - 1)]
    return layout(
        about,
        *background,
        *(stage_place(stage, stages) for stage in range(stages)),
        page(
            tag=HUD,
            visible=False,
            during={name: {"visible": [(0, stage + 1 >= display_from)]} for stage, name in enumerate(names)},
        ),
        stage_place(0, stages, WELCOME),
        page(tag=SUMMARY),
        timelines=[timeline(name, 0.9) for name in names],
    )


def settings(zone, stages, steps):
    """`steps` has the stage of each bonus step."""
    files = {
        "TransitionController": "",
        "PermanentHUD": "_hud",
        "WelcomePopup": "_welcome",
        "CongratulationsPopup": "_summary",
        "Stages": "_stage_%d",
    }
    return {
        "CCBFileNamesForLayers": {layer: f"{zone}_bonus{ending}.ccbi" for layer, ending in files.items()},
        "TagPathsForLayerContainers": {
            "PermanentHUD": HUD,
            "WelcomePopup": WELCOME,
            "CongratulationsPopup": SUMMARY,
            "Stages": [str(STAGE + stage) for stage in range(stages)],
        },
        "TagPathsForMenusInLayers": {"WelcomePopup": "1", "CongratulationsPopup": "1", "Stages": "1"},
        "TagPathsForRewardsContainersInLayers": {"Stages": "2"},
        "TagPathsForRewardAnimationsInLayers": {"Stages": "3"},
        "MaxStagesNumber": stages,
        "StageIndicesForBonusSteps": [str(stage) for stage in steps],
        "CongratsWinLabelTagPath": "5201",
        "CongratsWinCalcValsLabelTagPath": "5202",
        "CongratsWinCalcDescLabelTagPath": "5203",
    }
