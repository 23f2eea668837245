/*
 * Declares a scene that is both a slot machine and the host of a respins part. The part calls for
 * game-specific pieces through the overrides below, and the scene calls back into the part for the
 * common course of a respin. Settings and nodes come from the configuration through macros, with
 * the default written beside each setting.
 */
#pragma once

#include "Classes/Games/Shared/FirstReelRespins.h"
#include "Classes/Utils/Text/StringUtils.h"

/// Golden Goal: Football. When wild balls fill the first reel, a striker takes its place and the others spin again,
/// while their wild balls stay.
class RudurErivederuSceneLayer : public ConfigurableSlotMachineBasedSceneLayer, public FirstReelRespins::Game {
public:
    // The base classes are complete before this member is set, so addPart can already be used and
    // the part can take the scene as its game.
    RudurErivederuSceneLayer() : respins(addPart<FirstReelRespins>(*this)) {}

    // ---- Respins

    bool countsWinOfEachMatrixState() const override { return true; }
    float showRespinWelcome() override;
    float showRespinsLeft() override;
    float animateRespinIcons() override;
    float finishRespins() override;
    // Takes the coloured background away again, which showRespinWelcome brought in.
    void didClearStickyIcons() override;
    const char* getFigureKey() const override { return "QuadraFootballerReelTagPath"; }
    // The timeline is the same for each lottery, so the argument is ignored.
    const engine::String* getGlowTimeline(const GameLottery*) const override {
        return getRespinsGlowTimelineWildCard();
    }
    // This and the next override only pass on what the part knows, so that the base class sees the
    // part's layer and count.
    engine::Layer* getStickyIconsLayer() override { return respins.getStickyIconsLayer(); }
    int getScatterRoundsInScatterPopupRoundsCount() override {
        return respins.getScatterRoundsInScatterPopupRoundsCount();
    }
    GAME_NODE(engine::Node, BallSwirlAnimationCCB, ForegroundLayer, "SlotMachine", "Respin",
              "BallSwirlAnimationCCBTagPath")
    GAME_SETTING(engine::Array*, getRespinColorBGTagPath, getTagPath,
                 StringUtils::stringToTagPath(engine::String::create("6251")), "Game", "SlotMachine", "Respin",
                 "RespinColorBGTagPath")
    GAME_SETTING(engine::String*, getSoundRespinLeft, getString, nullptr, "Game", "SlotMachine", "Respin", "Audio",
                 "Remaining")
    GAME_SETTING(engine::String*, getSoundRespinBallBlink, getString, nullptr, "Game", "SlotMachine", "Respin", "Audio",
                 "BallBlink")
    GAME_SETTING(engine::String*, getRespinsGlowTimelineWildCard, getString, nullptr, "Game", "SlotMachine", "Respin",
                 "Timelines", "GlowTimelineWildCard")

    // ---- Symbols that have landed

    GAME_SETTING(float, getIconAppearedBlinkDuration, getFloat, 0.4f, "Game", "SlotMachine",
                 "IconAppearedBlinkDuration")
    GAME_SETTING(float, getIconAppearedBlinkDelay, getFloat, 0, "Game", "SlotMachine", "IconAppearedBlinkDelay")
    std::vector<LandedSymbol> getLandedSymbols() const override;
    // The name has to be one of those from getLandedSymbols, as the picture is chosen by comparing
    // it with the wild card's.
    void showLandedSymbol(const engine::String* name, int reel, int row) override;

    // ---- Suspense, which goes from reel to reel in respins

    GAME_SETTING(int, getBreakGoingCrazyAnimationOnReel, getInt, 2, "Game", "SlotMachine",
                 "BreakGoingCrazyAnimationOnReel")
    void slotMachineReelWillStartBouncing(::SlotMachineLayer* machine, int reel) override;
    // In respins this puts the light on the following reel; slotMachineStopped clears whatever is
    // left.
    void slotMachineReelStopped(::SlotMachineLayer* machine, int reel) override;
    void slotMachineStopped(::SlotMachineLayer* machine) override;

    // ---- Free rounds

    void showScatterAnimation() override;
    // Counterpart of showScatterAnimation: it makes the hidden cells visible again before the base
    // class goes on.
    void didFinishScatterAnimation() override;
    void handleScatterInScatter() override;
    int getMaxLengthFormulaWinValueForSingleRound() const override { return 14; }

    // ---- The round and the screen

    GAME_NODE(engine::Label, WinValueReferenceLabel, LayerGame, "TagPaths", "ReferenceLabelTagPath")
    void configureLayers() override;

private:
    engine::String* getWildCardName() const;
    engine::Node* getRespinColorBG() const;

    // A reference to what addPart returned, set once in the constructor.
    FirstReelRespins& respins;
};
