#pragma once

#include <optional>

#include "Classes/Games/MechanicalSlots/MechanicalPart.h"

/// What surrounds the machine follows the course of the game. Above it there is one picture for normal rounds, one for
/// those that scatters have won and one for respins. A figure reacts to what happens to the player, and the background
/// may change with scatter rounds.
class RoundScenery : public MechanicalPart {
public:
    RoundScenery(Scene& scene, engine::Layer* topAnimationsLayer)
        : MechanicalPart(scene), topAnimationsLayer(topAnimationsLayer) {}

    engine::Layer* getTopAnimationsLayer() const { return topAnimationsLayer; }

#define SCENERY_NODE(Name) MECHANICAL_NODE(Name, TopAnimationsLayer, "ForegroundAnimations", #Name)
#define SCENERY_TIMELINE(Name) \
    MECHANICAL_SETTING(engine::String*, get##Name, getString, nullptr, "ForegroundAnimations", "Timelines", #Name)

    // ---- The pictures above the machine

    MECHANICAL_SETTING(bool, needForegroundCustomAnimations, getBool, false, "NeedForegroundCustomAnimations")
    MECHANICAL_SETTING(bool, showNormalForegroundCustomAnimationsForWideScreens, getBool, false,
                       "ShowNormalForegroundCustomAnimationsForWideScreens")
    SCENERY_NODE(NormalForegroundAnimationsCCB)
    SCENERY_NODE(ScatterForegroundAnimationsCCB)
    SCENERY_NODE(RespinForegroundAnimationsCCB)
    SCENERY_TIMELINE(DefaultTimeline)  // at rest, for all of them
    SCENERY_TIMELINE(ShowNormalForegroundCustomAnimationsTimeline)
    SCENERY_TIMELINE(HideNormalForegroundCustomAnimationsTimeline)
    SCENERY_TIMELINE(ShowScatterForegroundCustomAnimationsTimeline)
    SCENERY_TIMELINE(HideScatterForegroundCustomAnimationsTimeline)
    SCENERY_TIMELINE(ShowRespinForegroundCustomAnimationsTimeline)
    SCENERY_TIMELINE(HideRespinForegroundCustomAnimationsTimeline)
    GAME_SOUND(getSoundStartRespinAnimation, nullptr, "sound for start respin animation")
    GAME_SOUND(getSoundRespinAnimation, nullptr, "sound for respin animation")

    /// The one for the round in play; nothing when it is there already.
    void showKindOfRound();
    /// It leaves with its timeline. Answers how long that takes.
    float hideKindOfRound();

    // Round actions of a series of respins. They answer how long they take beyond their own durations.
    float startRespins();
    void finishRespins();
    bool areRespinsShown() const { return respinsShown; }

    // ---- The figure

    SCENERY_NODE(CustomForegroundAnimationsCCB)
    SCENERY_TIMELINE(Animation1)  // a fine win
    SCENERY_TIMELINE(Animation2)  // a free round
    SCENERY_TIMELINE(Animation3)  // a small win
    SCENERY_TIMELINE(Animation4)  // no luck for some rounds
    // On phones alone: a free round, the first ones are won, and the last one is over.
    SCENERY_TIMELINE(Animation5)
    SCENERY_TIMELINE(Animation6)
    SCENERY_TIMELINE(Animation7)
    MECHANICAL_SETTING(float, getScatterFirstRoundAnimationDelay, getFloat, 0, "ForegroundAnimations",
                       "ScatterFirstRoundAnimationDelay")
    MECHANICAL_SETTING(float, getScatterRoundAnimationDelay, getFloat, 0, "ForegroundAnimations",
                       "ScatterRoundAnimationDelay")
    PLAIN_VALUE(short, RoundsWithoutWin, 0)

    // ---- The background

    MECHANICAL_SETTING(bool, useDifferentBackgrounds, getBool, false, "UseDifferentBackgrounds")
    MECHANICAL_NODE(CustomBackgroundCCB, LayerGame, "CustomBackgroundCCB")
    MECHANICAL_SETTING(engine::String*, getScatterTimeline, getString, nullptr, "Timelines", "ScatterTimeline")
    MECHANICAL_SETTING(engine::String*, getNormalTimeline, getString, nullptr, "Timelines", "NormalTimeline")

    // ---- The course of the game

    void gameOpens();
    void roundStarts();
    void reelsHaveStopped();
    void linesHaveWon();
    void scatterRoundsAreWelcomed();
    void scatterRoundsAreOver();

#undef SCENERY_NODE
#undef SCENERY_TIMELINE

private:
    enum class Kind { Normal, Scatter };

    void show(Kind kind);
    float hide(Kind kind, bool animated);
    void showNormalForegroundCustomAnimations(float = 0) { show(Kind::Normal); }
    void showRespinForegroundCustomAnimations(float = 0);
    void greetFreeRound();
    void playAnimation5(float) { run(getCustomForegroundAnimationsCCB(), getAnimation5()); }
    void changeBackground(const engine::String* timeline);

    StrongPointer<engine::Layer> topAnimationsLayer;
    std::optional<Kind> shownKind;
    bool respinsShown = false;
    bool isFirstFreeRound = false;
};
