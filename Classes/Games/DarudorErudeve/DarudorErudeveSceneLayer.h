#pragma once

#include "Classes/Play/SlotMachine/ConfigurableSlotMachineBasedSceneLayer.h"

/// Dragon Parade: the parade of the dragon. It dances before the reels of some rounds stop, and brings one of two
/// things: it runs along the lines that win on all reels, or the coins on the reels turn into symbols.
class DarudorErudeveSceneLayer : public ConfigurableSlotMachineBasedSceneLayer {
public:
    // ---- What the dragon brings in the last result

    bool hasGot5InRowFeature() const { return hasGot("BoardWin"); }
    bool hasGotMysterySymbolsFeature() const { return hasGot("MysterySymbols"); }
    bool hasGotAnyRivivUzEdovedoFeature() const { return hasGot5InRowFeature() || hasGotMysterySymbolsFeature(); }

    // ---- Its dance. The reels stop after it, whatever the player presses

    engine::Node* getMysteryFeatureDragonCCB() const { return getChild(getForegroundLayer(), 10); }
    engine::Node* getFeatureBlinkBackgroundCCB() const { return getChild(getLayerGame(), 11); }
    engine::Node* getReelsFadeCCB() const { return getChild(getForegroundLayer(), 12); }
    GAME_SOUND(getFeatureScreenFlashesSound, nullptr, "FeatureScreenFlashesSound")
    GAME_SOUND(getDragonDancesAcrossScreenSound, nullptr, "DragonDancesAcrossScreenSound")
    GAME_SOUND(getDragonFliesIntoScreenSound, nullptr, "DragonFliesIntoScreenSound")
    GAME_SOUND(getDragonRoarsSound, nullptr, "DragonRoarsSound")
    GAME_SOUND(getDragonFliesIntoViewSound, nullptr, "DragonFliesIntoViewSound")
    /// Seconds by the names of these files; without it the dragon is silent.
    GAME_SETTING(engine::Dictionary*, getDragonSoundsDelays, getDictionary, nullptr, "Game", "Audio",
                 "DragonSoundsDelays")
    void stopRoundAnimation() override;
    void stop() override;

    // ---- Along the lines

    MACHINE_LAYER(FeatureAnimationsLayer, 22)
    GAME_SETTING(int, get5InRowDragonAnimationFPS, getInt, 40, "Game", "RivivUzEdovedoFeatures",
                 "5InRowDragonAnimationFPS")
    GAME_SETTING(float, get5InRowDragonHideContainerDelay, getFloat, 0.1f, "Game", "RivivUzEdovedoFeatures",
                 "5InRowDragonHideContainerDelay")
    /// Answers its seconds.
    float show5InRowDragonAnimation();
    void slotMachineReelStopped(::SlotMachineLayer* machine, int reel) override;

    // ---- Coins turn into symbols

    GAME_SETTING(float, getMysteryFeatureStartDelay, getFloat, 0.5f, "Game", "RivivUzEdovedoFeatures",
                 "MysteryFeatureStartDelay")
    GAME_SETTING(float, getMysteryFeatureAnimationDuration, getFloat, 5, "Game", "RivivUzEdovedoFeatures",
                 "MysteryFeatureAnimationDuration")
    GAME_SETTING(int, getMysteryCoinAnimationFPS, getInt, 30, "Game", "RivivUzEdovedoFeatures",
                 "MysteryCoinAnimationFPS")
    GAME_SOUND(getTurningMysteryCoinSound, nullptr, "TurningMysteryCoinSound")
    RoundActions getRoundActions() override;
    void runMysteryFeatureAnimation(float = 0);

    // ---- Scatters

    GAME_SOUND(getSoundScatterIconAppearedBouncing, nullptr, "sound for scatter icon appeared bouncing")
    std::vector<LandedSymbol> getLandedSymbols() const override;
    void showLandedSymbol(const engine::String* name, int reel, int row) override;
    using ConfigurableSlotMachineBasedSceneLayer::createScatterAnimation;
    engine::Node* createScatterAnimation() override;

    // ---- The win. Animations take the place of their symbols

    engine::Sprite* getLine(const WinningLine* line) override;
    bool shouldHideSymbolUnderAnimation(int, int) const override { return true; }
    void willAnimateAllWinningLinesSimultaneously(int iteration, Pairs* cells) override;
    GAME_SOUND(getLowIconsSoundWin, nullptr, "sound for low icon win")
    engine::String* getSoundOfOtherLines(const WinningLine*) const override { return getLowIconsSoundWin(); }
    bool getPlayWildWithItherSounds() const override { return true; }
    bool isLineHeard(int iteration) const override { return iteration == 0 && playLineSounds; }
    bool shouldSilenceWhenReelsStand() const override { return isGoingCrazyModeEnabled(); }
    bool hasMultipleInARowWin() const override { return false; }
    GAME_SETTING_OVERRIDE(float, getUpdateWinDelayIfMegawinAppeares, getFloat, 2, "Game",
                          "UpdateWinDelayIfMegawinAppeares")
    void animateWinUpdate() override;

    // ---- Free rounds

    engine::Node* getTabletLogo() const { return getChild(getForegroundLayer(), 5); }
    Nodes getNodesHiddenByInfoLayer() const override { return {getTabletLogo()}; }
    /// The display turns over to show the new number.
    void showFreeRoundsInfo() override;
    void scatterRoundsWelcomePopupDidClose() override;
    void didHandleFreeRoundsSummary(bool hasShareCheckbox) override;

    void willStartNewRound() override;

private:
    bool hasGot(const char* feature) const;
    void playDragonSoundsWithMappedDelays(bool withoutFliesIntoView) const;
    void callSuperStopRoundAnimation(float);
    void showDragonOnLine(int line, const IconAnimationAssociationData& frames);
    void showWinningSymbolsOfLine(int line, int reel);
    void turnCoin(int reel, int row, const IconAnimationAssociationData& frames, float seconds);
    void closeScatterWelcome(float);

    bool playLineSounds = true;
    bool dragonDances = false;  // in this round
};
