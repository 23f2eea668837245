#pragma once

#include "Classes/Games/Shared/SevensSceneLayer.h"

/// Santa's Sevens: Sevens at Christmas, without a jackpot. Hints take turns below the reels.
class RavevU3XmassSceneLayer : public SevensSceneLayer {
public:
    engine::Label* getCollectedCashLabel() const override { return nullptr; }

    // ---- Around the machine

    const char* getTriggerTimeline() const override { return "Run trigger animation"; }
    void startTriggerAnimation() override;
    std::span<const char* const> getEqualizerTimelines() const override;
    GAME_NODE(engine::Node, LogoSprite, ForegroundLayer, "SlotMachine", "LogoSprite")
    Nodes getNodesHiddenByInfoLayer() const override { return {getLogoSprite()}; }
    GAME_NODE(engine::Node, HintsContainer, ForegroundLayer, "SlotMachine", "HintsContainer")
    /// Each stays for two rounds, also when the player leaves and comes back.
    void showHint();

    // ---- The round

    GAME_SETTING(float, getAdditionalReelStoppingGap, getFloat, 0, "Game", "SlotMachine", "AdditionalReelStoppingGap")
    float getReelStoppingGapInNonStoppingMode(Machine* machine, int reel) const override;
    int getSufficientSequenceCounterForMultipleInARowWin() const override { return 3; }
    bool hasMultipleInARowWin() const override;

    // ---- Symbols that win

    GAME_SETTING(float, getIconAnimationDuration, getFloat, 0, "Game", "SlotMachine", "IconAnimationDuration")
    GAME_SETTING(float, getIconAnimationScale, getFloat, 0, "Game", "SlotMachine", "IconAnimationScale")
    engine::Action* getIconAnimationAction(const engine::Node* sprite) const;
    engine::Sprite* getFrameAnimationIcon(int reel, int row) override;
    using SevensSceneLayer::createScatterAnimation;
    engine::Node* createScatterAnimation() override;

    // ---- Their sounds

    bool isLineHeard(int iteration) const override { return iteration == 0; }
    /// Lines of the same symbol are heard by their places in the win.
    engine::String* getSoundOfLine(const WinningLine* line) const override;
    engine::String* getSoundOfOtherLines(const WinningLine*) const override { return nullptr; }
    /// The more scatters, the grander.
    engine::String* getSoundScatterAnimation() const override;

    void onEnterTransitionDidFinish() override;
    void didStartNewRound() override;
};
