#pragma once

#include "Classes/Play/SlotMachine/ConfigurableSlotMachineBasedSceneLayer.h"

/// The buffalo game. In scatter rounds a great buffalo stands over the middle reel and counts as wild. When they are
/// over, the reel carries it away.
class ZavevirSceneLayer : public ConfigurableSlotMachineBasedSceneLayer {
public:
    // ---- The buffalo

    virtual void showWildReel(int reel);
    virtual engine::Node* createStickyWildReelForegroundNode(int reel);
    virtual engine::Node* createGoldWildNode(int reel);
    virtual bool doReelNeedToClearStickyWildState(int reel);
    /// Its picture takes the place of the reel's symbols.
    virtual void prepareReelToClearStickyWildState(int reel);
    void prepareReelsToClearStickyWildStateIfNeedTo();
    virtual engine::Sprite* createWildReelSprite(int reel);
    MACHINE_LAYER(RunningZavevirLayer, 22)
    GAME_SETTING(engine::String*, getGoldWildCCBTimeLine, getString, nullptr, "Game", "SlotMachine",
                 "GoldWildCCBTimeLine")

    // ---- The background

    enum class BackgroundType { NormalRound = 0, ScatterRound = 1 };
    void animateBackgroundChanging(BackgroundType type);
    GAME_NODE(engine::Node, BackgroundCCB, LayerGame, "TagPaths", "BackgroundCCB")

    // ---- Lines

    engine::Sprite* getLine(const WinningLine* line) override { return drawLine(line, {getIconSize().height / 2, 0}); }
    bool shouldRemoveSpecialWinningLines() const override { return true; }

    // ---- The win

    GAME_SETTING(bool, getPlayWildWithItherSounds, getBool, false, "Game", "Audio", "PlayWildWithItherSounds")
    /// By pay rule; may be null.
    GAME_SETTING(engine::Dictionary*, getIconsAudio, getDictionary, nullptr, "Game", "Audio", "IconsAudio")
    engine::String* getSoundAnimateAllWinningLines() const override;
    void willAnimateAllWinningLinesSimultaneously(int iteration, Pairs* cells) override;
    void willAnimateWinningLineWithFrames(int line, int iteration, Pairs* cells) override;
    engine::Sprite* getFrameAnimationIcon(int reel, int row) override;
    int getSufficientSequenceCounterForMultipleInARowWin() const override { return 5; }
    void animateWinUpdate() override;

    void updateGUI() override;
    void willStartNewRound() override;
    void didStartNewRound() override;
    void scatterRoundsWelcomePopupDidClose() override;
    void freeSpinsSummaryPopupLayerDidClose(bool hasShareCheckbox, bool shareChecked) override;

private:
    void playIconSounds(int line) const;

    BackgroundType backgroundType = BackgroundType::NormalRound;
    bool buffaloEntered = false;
};
