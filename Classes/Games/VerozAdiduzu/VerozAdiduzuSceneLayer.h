#pragma once

#include "Classes/Games/Shared/RespinSeriesSceneLayer.h"
#include "Classes/Utils/Sound/SoundID.h"

/// Two witches, who change symbols of free rounds behind mirrors. In other rounds symbols may hide behind a question
/// mark, and enough coins stay while the reels spin again.
class VerozAdiduzuSceneLayer : public RespinSeriesSceneLayer {
public:
    /// A question mark, or nothing behind a mirror.
    engine::String* getDisguise(int reel, int row) const override;
    RoundActions getRoundActions() override;

    // ---- Question marks

    GAME_SETTING(float, getMysteryIconAppearingChance, getFloat, 20, "Game", "SlotMachine",
                 "MysteryIconAppearingChance")
    GAME_SETTING(float, getFinishingRoundActionDelay, getFloat, 0.3f, "Game", "SlotMachine",
                 "FinishingRoundActionDelay")
    GAME_SETTING(engine::String*, getWildRevealFramePathFormat, getString, engine::String::create(), "Game",
                 "SlotMachine", "WildRevealFramePathFormat")
    GAME_SETTING(engine::String*, getScatterRevealFramePathFormat, getString, engine::String::create(), "Game",
                 "SlotMachine", "ScatterRevealFramePathFormat")
    /// When one lands, and when it shows what it hides.
    GAME_SOUND(getMysteryIconHighlightSoundName, nullptr, "MysteryIconHighlightSoundName")
    GAME_SOUND(getMysteryIconAppearedSoundName, nullptr, "MysteryIconAppearedSoundName")
    bool willReelGoCrazy(int reel) const override;

    // ---- Witches, mirrors and the lightning between them

    GAME_NODE(engine::Node, WhiteWitch, ForegroundLayer, "TagPaths", "WhiteWitch")
    GAME_NODE(engine::Node, BlackWitch, ForegroundLayer, "TagPaths", "BlackWitch")
    GAME_NODE(engine::Node, BattleLightnings, ForegroundLayer, "TagPaths", "BattleLightnings")
    /// By the reels' numbers; the first one has none.
    GAME_NODE(engine::Node, MagicMirrors, ForegroundLayer, "TagPaths", "MagicMirrors")
    GAME_SETTING(engine::Array*, getMirrorGlass, getTagPath, nullptr, "Game", "TagPaths", "MirrorGlass")
    GAME_SETTING(float, getLightningBattleRandomChance, getFloat, 50, "Game", "SlotMachine",
                 "LightningBattleRandomChance")
    /// Before the lightning ends.
    GAME_SETTING(float, getMirrorBreakingAnimationPushTime, getFloat, 0, "Game", "SlotMachine",
                 "MirrorBreakingAnimationPushTime")
    GAME_SETTING(float, getWitchesShortBattleExplosionDelay, getFloat, 0, "Game", "SlotMachine",
                 "WitchesShortBattleExplosionDelay")
    GAME_SETTING(float, getWitchesLongBattleExplosionDelay, getFloat, 0, "Game", "SlotMachine",
                 "WitchesLongBattleExplosionDelay")
    BackgroundCue getBackgroundCue() const override { return BackgroundCue::ScatterCredits; }
    void showBackground(BackgroundType type) override;
    void slotMachineReelStopped(::SlotMachineLayer* machine, int reel) override;

    // ---- Coins stay while the others spin again

    GAME_NODE(engine::Node, RespinCCB, ForegroundLayer, "SlotMachine", "Respin", "RespinCCB")
    GAME_NODE(engine::Node, RespinCounterNode, ForegroundLayer, "SlotMachine", "Respin", "RespinCounterNode")
    GAME_NODE(engine::Node, RespinLightningsCCB, ForegroundLayer, "SlotMachine", "Respin", "RespinLightningsCCB")
    GAME_NODE(engine::Label, RespinWinAmountLabel, ForegroundLayer, "SlotMachine", "Respin", "RespinWinAmountLabel")
    GAME_NODE(engine::Label, RespinWinCounterLabel, ForegroundLayer, "SlotMachine", "Respin", "RespinWinCounterLabel")
    GAME_SOUND(getLightningSound, nullptr, "lightning sound")
    GAME_SOUND(getRespinSumUpdateSound, nullptr, "respin sum update sound")
    int getRespinsLeft() const override { return respinsLeft; }
    engine::String* getRespinName() const override;
    bool countsWinOfEachMatrixState() const override { return true; }
    /// The coins have been counted already.
    CCBMegaWinPopupLayer* createWinPopup(WinPopupKind kind) override;

    // ---- Symbols

    GAME_SOUND(getTotalBetMultiplierAppearedSoundName, nullptr, "TotalBetMultiplierAppearedSoundName")
    std::vector<LandedSymbol> getLandedSymbols() const override;
    engine::String* getRandomIconName(int reel) const override;
    using RespinSeriesSceneLayer::getIcon;
    /// Coins tell what they are worth.
    engine::Sprite* getIcon(int reel, int row) override;
    void slotMachinePrepareInitialContainerNode(::SlotMachineLayer*, engine::Node* cell, int reel, int row) override;

    // ---- The win

    engine::Sprite* getLine(const WinningLine* line) override;
    void animateWinUpdate() override;

    void willStartNewRound() override;

private:
    struct Witch;
    static const Witch goodWitch, badWitch;
    /// Cells that she has changed in this result.
    Pairs* getCellsOf(const Witch& witch) const;
    bool isRespin() const { return isSeries() && hasActionInProgress(); }
    engine::Sprite* labelCoin(engine::Sprite* coin, double totalBets) const;

    float revealQuestionMarks();
    void showMirror(int reel);
    float letWitchesFight();
    void breakMirrors(float = 0);
    float celebrate();

    float holdCoins();
    float collectCoins();
    void collectCoin(int reel, int row, double sum);
    void showRespinSummary();

    std::vector<int> mirrors;  // the reels that have one
    SoundID idleSound;         // of all mirrors, until they break
    int respinsLeft = 0;
};
