#pragma once

#include "Classes/Play/SlotMachine/ConfigurableSlotMachineBasedSceneLayer.h"
#include "Classes/Utils/Text/StringUtils.h"

/// Football. When wild balls fill the first reel, a striker takes its place and the others spin again, while their wild
/// balls stay. All that is seen of it lies in a layout over the reels.
class RudurErivederuSceneLayer : public ConfigurableSlotMachineBasedSceneLayer {
public:
    // ---- Respins

    RoundActions getRoundActions() override;
    bool countsWinOfEachMatrixState() const override { return true; }
    GAME_NODE(engine::Node, RespinCCB, ForegroundLayer, "SlotMachine", "Respin", "RespinCCBTagPath")
    GAME_NODE(engine::Label, RespinsCounter, RespinCCB, "SlotMachine", "Respin", "RespinsCounterTagPath")
    GAME_NODE(engine::Node, BallSwirlAnimationCCB, ForegroundLayer, "SlotMachine", "Respin",
              "BallSwirlAnimationCCBTagPath")
    GAME_SETTING(engine::Array*, getRespinColorBGTagPath, getTagPath,
                 StringUtils::stringToTagPath(engine::String::create("6251")), "Game", "SlotMachine", "Respin",
                 "RespinColorBGTagPath")
    GAME_SETTING(engine::String*, getRespinsWelcomeTimeline, getString, nullptr, "Game", "SlotMachine", "Respin",
                 "Timelines", "Welcome")
    GAME_SETTING(engine::String*, getRespinsLeftTimeline, getString, nullptr, "Game", "SlotMachine", "Respin",
                 "Timelines", "RespinsLeft")
    GAME_SETTING(engine::String*, getRespinsMediumTimeline, getString, nullptr, "Game", "SlotMachine", "Respin",
                 "Timelines", "InRespins")
    GAME_SETTING(engine::String*, getSoundRespinWelcome, getString, nullptr, "Game", "SlotMachine", "Respin", "Audio",
                 "Welcome")
    GAME_SETTING(engine::String*, getSoundRespinLeft, getString, nullptr, "Game", "SlotMachine", "Respin", "Audio",
                 "Remaining")
    GAME_SETTING(engine::String*, getSoundRespinBallBlink, getString, nullptr, "Game", "SlotMachine", "Respin", "Audio",
                 "BallBlink")
    /// How many are left, in words.
    std::string getRespinsCounterString() const;

    // ---- Symbols that stay, each before a light of its own

    GAME_NODE(engine::Node, RespinGlowCCBs, RespinCCB, "SlotMachine", "Respin", "GlowsContainerTagPath")
    GAME_NODE(engine::Layer, StickyIconsContainer, RespinCCB, "SlotMachine", "Respin", "StickyIconsContainerTagPath")
    GAME_SETTING(engine::String*, getRespinsGlowTimelineWildCard, getString, nullptr, "Game", "SlotMachine", "Respin",
                 "Timelines", "GlowTimelineWildCard")
    engine::Layer* getStickyIconsLayer() override;
    void clearStickyIcons();

    // ---- Symbols that have landed

    GAME_SETTING(float, getIconAppearedBlinkDuration, getFloat, 0.4f, "Game", "SlotMachine",
                 "IconAppearedBlinkDuration")
    GAME_SETTING(float, getIconAppearedBlinkDelay, getFloat, 0, "Game", "SlotMachine", "IconAppearedBlinkDelay")
    std::vector<LandedSymbol> getLandedSymbols() const override;
    void showLandedSymbol(const engine::String* name, int reel, int row) override;

    // ---- Suspense, which goes from reel to reel in respins

    GAME_SETTING(int, getBreakGoingCrazyAnimationOnReel, getInt, 2, "Game", "SlotMachine",
                 "BreakGoingCrazyAnimationOnReel")
    void slotMachineReelWillStartBouncing(::SlotMachineLayer* machine, int reel) override;
    void slotMachineReelStopped(::SlotMachineLayer* machine, int reel) override;
    void slotMachineStopped(::SlotMachineLayer* machine) override;

    // ---- Free rounds

    void showScatterAnimation() override;
    void didFinishScatterAnimation() override;
    void handleScatterInScatter() override;
    int getScatterRoundsInScatterPopupRoundsCount() override;
    int getMaxLengthFormulaWinValueForSingleRound() const override { return 14; }

    // ---- The round and the screen

    GAME_NODE(engine::Label, WinValueReferenceLabel, LayerGame, "TagPaths", "ReferenceLabelTagPath")
    void configureLayers() override;
    void updateGUI() override;
    void willStartNewRound() override;

private:
    engine::String* getWildCardName() const;
    engine::Node* getRespinColorBG() const;
    /// By the cell's number, which the first reel has, too.
    engine::Node* getGlow(int cell) const;
    int numberOf(int reel, int row) const;

    void lockStickyIconsOnReel();
    /// Wild balls of the other reels move.
    void animateWildIconsOnce();
    float showRespinWelcome();
    float showRespinsLeft();
    float animateRespinIcons();
    float finishRespins();
    float runRespinTimeline(const engine::String* name) const;
};
