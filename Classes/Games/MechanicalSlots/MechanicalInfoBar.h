#pragma once

#include "Classes/Games/MechanicalSlots/MechanicalPart.h"

class FitLabelWidthWrapper;

/// What the info layer tells in free rounds. There is a bar for those that the player was given and one for those that
/// scatters have won, and each comes and goes by a timeline.
class MechanicalInfoBar : public MechanicalPart {
public:
    explicit MechanicalInfoBar(Scene& scene) : MechanicalPart(scene) {}
    ~MechanicalInfoBar() override;

    // ---- The bars

    /// Whether there are two.
    GAME_SETTING(bool, needToUseDifferentInfoBars, getBool, true, "Game", "InfoLayer", "UseDifferentInfoBars")
    GAME_NODE(engine::Node, InfoLayerBarCCB, InfoLayer, "InfoLayer", "TagPaths", "InfoLayerBarCCB")
    GAME_NODE(engine::Node, InfobarBGCCB, InfoLayer, "InfoLayer", "TagPaths", "InfobarBGCCB")
    GAME_SETTING(engine::String*, getInfoLayerTimelineName_ShowScatterBar, getString, nullptr, "Game", "InfoLayer",
                 "TimelineNames", "ShowScatter")
    GAME_SETTING(engine::String*, getInfoLayerTimelineName_HideScatterBar, getString, nullptr, "Game", "InfoLayer",
                 "TimelineNames", "HideScatter")
    GAME_SETTING(engine::String*, getInfoLayerTimelineName_ShowFreeBar, getString, nullptr, "Game", "InfoLayer",
                 "TimelineNames", "ShowFree")
    GAME_SETTING(engine::String*, getInfoLayerTimelineName_HideFreeBar, getString, nullptr, "Game", "InfoLayer",
                 "TimelineNames", "HideFree")
    GAME_SETTING(engine::String*, getInfoLayerTimelineName_TransitionToScatterBar, getString, nullptr, "Game",
                 "InfoLayer", "TimelineNames", "TransitionToScatter")
    GAME_SETTING(engine::String*, getInfoLayerTimelineName_TransitionToFreeBar, getString, nullptr, "Game", "InfoLayer",
                 "TimelineNames", "TransitionToFree")
    /// Of the background.
    MECHANICAL_SETTING(engine::String*, getDefaultTimeline, getString, nullptr, "ForegroundAnimations", "Timelines",
                       "DefaultTimeline")

    /// Before the scene shows or hides the info layer, and after it: a bar that leaves stays until its timeline is
    /// over.
    void willSetVisible(bool wasVisible, bool visible);
    void didSetVisible();

    // ---- What they say

    GAME_NODE(engine::Label, ScatterSpinsLabel, InfoLayer, "InfoLayer", "TagPaths", "ScatterSpinsLabel")
    GAME_SETTING(bool, useTotalSpinsForScatterInfo, getBool, false, "Game", "InfoLayer", "UseTotalSpinsForScatterInfo")
    /// The total win shrinks to this.
    GAME_SETTING(float, getTotalWinLabelWidth, getFloat, getUsualTotalWinLabelWidth(), "Game", "InfoLayer",
                 "TotalWinLabelWidth")
    GAME_SETTING(bool, useTotalWinLabelShortenings, getBool, true, "Game", "InfoLayer", "UseTotalWinLabelShortenings")
    GAME_SETTING(bool, infoBarNeedFormattedMultiplier, getBool, false, "Game", "InfoLayer",
                 "InfoBarNeedFormattedMultiplier")
    const engine::String* getLocalizedString_InfoBarFormattedMultiplier() const;
    MECHANICAL_SETTING(bool, needShowAlwaysFreeRoundMultiplier, getBool, false, "NeedShowAlwaysFreeRoundMultiplier")
    /// After the scene has written its own.
    void showFreeRoundsInfo();

    // ---- What the bonus games of a series have won

    GAME_NODE(engine::Label, BonusWinLabel, InfoLayer, "InfoLayer", "TagPaths", "BonusWinLabel")
    MECHANICAL_SETTING(int, getMaxLengthForBonusWin, getInt, 0, "MaxLengthForBonusWin")
    PLAIN_VALUE(double, BonusWinValue, 0)  // of the last one
    double getScatterWinsSum() const;
    void setBonusWinValueInScatterBar();

private:
    engine::Layer* getInfoLayer() const { return scene.getInfoLayer(); }
    static float getUsualTotalWinLabelWidth();
    const engine::String* getHideTimeline() const;
    const engine::String* getShowTimeline() const;
    void runTransition();
    void hideInfoLayer(float = 0);
    void showTotalWin();
    void showMultiplier();
    engine::String* lazyMultiplierFormat() const;

    LazyWrapper<StrongPointer<engine::String>> multiplierFormat;
    StrongPointer<FitLabelWidthWrapper> totalWin;
    bool isLeaving = false;
};
