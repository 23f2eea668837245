#pragma once

#include "Classes/Play/SlotMachine/ConfigurableSlotMachineBasedSceneLayer.h"

/// Rocket Night: the night of fireworks. Its reels stand close together. Bombs among the symbols explode one after the
/// other, and each shows what it multiplies the bet by; the server has added that to the win.
class RavaRavoSceneLayer : public ConfigurableSlotMachineBasedSceneLayer {
public:
    // ---- The bombs

    RoundActions getRoundActions() override;
    /// Answers the seconds that all of them take.
    float runMultiplierBombAnimations();
    MACHINE_LAYER(MultiplierAnimationslayer, 12)
    GAME_SETTING(int, getBombAnimationFPS, getInt, 60, "Game", "Features", "Multiplier", "BombAnimationFPS")
    GAME_SETTING(float, getAdditionalDelayAfterMultiplierAnimation, getFloat, 1, "Game", "Features", "Multiplier",
                 "AdditionalDelayAfterMultiplierAnimation")
    /// For the kind of bomb.
    GAME_SETTING(engine::String*, getBombSoundFormat, getString,
                 engine::String::create("ravaravo_sfx_Bomb_%s_explodes.wav"), "Game", "Features", "Multiplier",
                 "BombSoundFormat")
    /// For what it multiplies by.
    GAME_SOUND(getSoundForBombIconAppeared, nullptr, "sound for bomb icon appeared")
    void playSoundForBombIconAppearedOnReel(int reel) const;

    // ---- The reels

    GAME_SETTING(float, getSlotMachineXOffset, getFloat, 35, "Game", "SlotMachine", "SlotMachineXOffset")
    engine::Rect getReelRect(int reel) const override;
    engine::Rect slotMachineGetReelRect(::SlotMachineLayer*, int reel) override { return getReelRect(reel); }
    engine::Point getIconPosition(int reel, int row) override { return getPlaceInReel(reel, row); }
    engine::Point getFramePosition(int reel, int row) override;
    using ConfigurableSlotMachineBasedSceneLayer::getIcon;
    engine::Sprite* getIcon(int reel, int row) override;
    bool isReelLoopHeardInFreeRounds() const override { return false; }
    bool shouldSilenceWhenReelsStand() const override { return isGoingCrazyModeEnabled(); }

    // ---- Symbols that have landed

    /// Each with the other's sound.
    std::vector<LandedSymbol> getLandedSymbols() const override {
        return {{getScatterIconName(), getSoundBonusIconAppeared()},
                {getBonusIconName(), getSoundScatterIconAppeared()}};
    }
    void slotMachineReelWillStartBouncing(::SlotMachineLayer* machine, int reel) override;
    engine::Node* createGoingCrazyForeground(int reel) override;
    void stopGoingCrazyAnimation() override;

    // ---- The win. Animations take the place of their symbols

    GAME_SETTING(float, getWinningLinesXOffset, getFloat, 50, "Game", "SlotMachine", "WinningLinesXOffset")
    GAME_SOUND(getSoundPathRoyalIconWin, nullptr, "sound for royal lotteries")
    engine::String* getSoundOfOtherLines(const WinningLine*) const override { return getSoundPathRoyalIconWin(); }
    bool isLineHeard(int iteration) const override { return iteration == 0; }
    bool getPlayWildWithItherSounds() const override { return true; }
    engine::Sprite* getLine(const WinningLine* line) override;
    /// That of the bombs has no cells.
    bool isSpecialWinningLine(const WinningLine* line) const override;
    bool shouldRemoveSpecialWinningLines() const override { return true; }
    void willAnimateAllWinningLinesSimultaneously(int iteration, Pairs* cells) override;
    bool shouldHideSymbolUnderAnimation(int, int) const override { return true; }
    void showMegaWinPopup() override;

    // ---- Free rounds, with fireworks

    GAME_NODE(engine::Node, ScatterFireworksCCB, LayerGame, "TagPaths", "ScatterFireworksCCB")
    GAME_SOUND(getSoundScatterSpinEffect, nullptr, "scatter spin effect")
    void setInfoLayerVisible(bool visible) override;
    Nodes getNodesHiddenByInfoLayer() const override { return {getLogo()}; }
    engine::Node* getLogo() const override;

    void onEnterTransitionDidFinish() override;
    void didStartNewRound() override;

protected:
    void configureLayers() override;

private:
    float explodeBombs();
    float explodeBomb(int reel, int row, const GameLottery* bomb, float start);
    void showMultiplier(engine::Point place, const GameLottery* bomb, float start);
    void setFireworksVisible(bool visible);

    SoundID scatterSpinSound;
    bool fireworksShown = false;
};
