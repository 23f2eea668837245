#pragma once

#include "Classes/Games/Shared/MotivationalHintsSceneLayer.h"

/// Panda Garden: the panda's garden. Pandas are wild cards; in free spins they multiply, and show by how much when they
/// win.
class ZuvudeSceneLayer : public MotivationalHintsSceneLayer {
public:
    // ---- Pandas

    GAME_SETTING(engine::String*, getWildIconName, getString, engine::String::create("WildCard"), "Game", "SlotMachine",
                 "WildIconName")
    GAME_SETTING(engine::String*, getWildAppearingAnimationFrameFormat, getString, nullptr, "Game", "SlotMachine",
                 "WildAppearingAnimationFrameFormat")
    GAME_SETTING(float, getWildAppearingAnimationDuration, getFloat, 0.6f, "Game", "SlotMachine",
                 "WildAppearingAnimationDuration")
    engine::Node* createWildCardAppearedAnimation() override;
    /// The round waits for one that lands on the last reel.
    GAME_SETTING(engine::String*, getWildAppearingAnimationActionName, getString,
                 engine::String::create("WildAppearingAnimation"), "Game", "SlotMachine",
                 "WildAppearingAnimationActionName")
    GAME_SETTING(float, getWildAppearingAnimationDelay, getFloat, 0.75f, "Game", "SlotMachine",
                 "WildAppearingAnimationDelay")
    RoundActions getRoundActions() override;

    // ---- Winning symbols

    /// Those without a film blink, each way for so many seconds.
    GAME_SETTING(float, getWildAppearingAnimationActionDelay, getFloat, 0.51f, "Game", "SlotMachine",
                 "WildAppearingAnimationActionDelay")
    engine::Sprite* getFrameAnimationIcon(int reel, int row) override;

    // ---- What a win sounds like

    bool isHighIcon(const engine::String* payRule) const override;
    bool isMediumIcon(const engine::String* payRule) const override;
    std::string getWinSoundWord(const WinningLine* highest) const override;
    /// The win field waits for the lines, but when the next round comes by itself.
    void animateWinUpdate() override;
    GAME_SETTING_OVERRIDE(float, getUpdateWinDelayIfMegawinAppeares, getFloat, 2, "Game",
                          "UpdateWinDelayIfMegawinAppeares")
    bool hasMultipleInARowWin() const override { return false; }

    // ---- The reels

    GAME_SOUND(getSoundGoingCrazyPandaImplementation, engine::String::create("zuvude_sfx_MainGame_Anticipation.wav"),
               "sound for anticipation Panda implementation")
    void startGoingCrazyAnimation(int reel) override;
    /// Scatters show as soon as they bounce.
    void slotMachineReelWillStartBouncing(::SlotMachineLayer* machine, int reel) override;
    void showLotteriesAppearedOnReelAndPlaySound(int kind, int reel, const engine::String* sound) override;
    void willStartNewRound() override;

    // ---- Free spins are played at night

    GAME_NODE(engine::Node, BackgroundContainerNodeScatter, LayerGame, "BackgroundContainerNodeScatter")
    BackgroundCue getBackgroundCue() const override { return BackgroundCue::ScatterCredits; }
    void showBackground(BackgroundType type) override;
    void showScatterWelcome() override;
    void showFreeRoundsSummary() override;

private:
    const engine::String* getFilmName(const GameLottery* symbol) const;
    void playWinSound(float);
};
