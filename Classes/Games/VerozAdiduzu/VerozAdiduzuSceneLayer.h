/*
 * Ties a slot game's scene to its configuration and to the machine that drives it. Nodes, settings
 * and sounds are getters made by macros from a path of keys, the settings with a default for a
 * missing key. The overrides are the points where the base class or the respin series calls in,
 * and the private methods do the work behind them. RespinSeries is a separate part that gets this
 * object as its RespinSeries::Game and asks it for facts such as the respins left. The fields at
 * the end carry state from one step to the next.
 */
#pragma once

#include "Classes/Games/Shared/RespinSeries.h"
#include "Classes/Utils/Sound/SoundID.h"

// The name alone is enough for the two StrongPointer fields below, which keeps the wrapper's own
// header out of this one.
class FitLabelWidthWrapper;

/// Witches' Mirrors: Two witches, who change symbols of free rounds behind mirrors. In other rounds symbols may hide
/// behind a question mark, and enough coins stay while the reels spin again.
class VerozAdiduzuSceneLayer : public ConfigurableSlotMachineBasedSceneLayer, public RespinSeries::Game {
public:
    // The part receives this object while the fields declared after respins are not yet
    // constructed. Its constructor may therefore keep the reference, but must not ask the game for
    // state such as respinsLeft.
    VerozAdiduzuSceneLayer() : respins(addPart<RespinSeries>(*this)) {}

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

#define VEROZ_NODE(Name) GAME_NODE(engine::Node, Name, ForegroundLayer, "TagPaths", #Name)
    // Each name is used twice: for the getter and, turned into a string, as the last key under
    // TagPaths. VEROZ_NODE(WhiteWitch) thus looks up "TagPaths", "WhiteWitch", and a node renamed
    // here needs the same change in the configuration.
    VEROZ_NODE(WhiteWitch)
    VEROZ_NODE(WhiteWitchUpper)
    VEROZ_NODE(WhiteWitchLower)
    VEROZ_NODE(WhiteWitchBall)
    VEROZ_NODE(HairNode)
    VEROZ_NODE(BlackWitch)
    VEROZ_NODE(BlackWitchUpper)
    VEROZ_NODE(BlackWitchLower)
    VEROZ_NODE(BlackWitchBall)
    VEROZ_NODE(BlackWitchHair)
    VEROZ_NODE(BlackWitchHairBack)
    /// Those of the white witch.
    VEROZ_NODE(ParticlesNode)
    VEROZ_NODE(BattleLightnings)
    /// By the reels' numbers; the first one has none.
    VEROZ_NODE(MagicMirrors)
#undef VEROZ_NODE
    GAME_NODE(engine::Sprite, WinPuff, ForegroundLayer, "TagPaths", "WinPuff")
    GAME_NODE(engine::Node, ReelsNode, LayerGame, "TagPaths", "ReelsNode")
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
    GAME_SETTING(float, getWitchShortBattleDuration, getFloat, 1, "Game", "SlotMachine", "WitchShortBattleDuration")
    GAME_SETTING(float, getWitchLongBattleDuration, getFloat, 1, "Game", "SlotMachine", "WitchLongBattleDuration")
    GAME_SETTING(float, getWitchWinAnimationLength, getFloat, 0.3f, "Game", "SlotMachine", "WitchWinAnimationLength")
    BackgroundCue getBackgroundCue() const override { return BackgroundCue::ScatterCredits; }
    void showBackground(BackgroundType type) override;
    // The leading :: picks the global class, even if the scene should inherit a member of the same
    // name.
    void slotMachineReelStopped(::SlotMachineLayer* machine, int reel) override;

    // ---- Coins stay while the others spin again

    GAME_NODE(engine::Node, RespinCCB, ForegroundLayer, "SlotMachine", "Respin", "RespinCCB")
    GAME_NODE(engine::Node, RespinCounterNode, ForegroundLayer, "SlotMachine", "Respin", "RespinCounterNode")
    GAME_NODE(engine::Node, RespinCounterCCB, ForegroundLayer, "SlotMachine", "Respin", "RespinCounterCCB")
    GAME_NODE(engine::Label, RespinCounterLabel, ForegroundLayer, "SlotMachine", "Respin", "RespinCounterLabel")
    GAME_SETTING(engine::String*, getWinCounterAnimationTimeLine, getString, nullptr, "Game", "SlotMachine", "Respin",
                 "Timelines", "WinCounterAnimationTimeLine")
    float getWinCounterMaxWidth() const {
        // Tablets and phones read different keys, and a missing one gives 0, so a layout for both
        // devices has to set both.
        return getConfiguration()->getFloat(0, "Game", "SlotMachine", "Respin",
                                            isTablet() ? "WinCounterMaxWidthTablet" : "WinCounterMaxWidthPhone");
    }
    GAME_NODE(engine::Node, RespinLightningsCCB, ForegroundLayer, "SlotMachine", "Respin", "RespinLightningsCCB")
    GAME_NODE(engine::Label, RespinWinAmountLabel, ForegroundLayer, "SlotMachine", "Respin", "RespinWinAmountLabel")
    GAME_NODE(engine::Label, RespinWinCounterLabel, ForegroundLayer, "SlotMachine", "Respin", "RespinWinCounterLabel")
    GAME_SOUND(getLightningSound, nullptr, "lightning sound")
    /// It strikes once more over their sum.
    GAME_SETTING(float, getRespinSummaryLightningSoundDelay, getFloat, 0, "Game", "SlotMachine",
                 "RespinSummaryLightningSoundDelay")
    GAME_SOUND(getRespinSumUpdateSound, nullptr, "respin sum update sound")
    int getRespinsLeft(int) const override { return respinsLeft; }
    engine::String* getRespinName() const override;
    // Holds for all rounds of this game, not just for the respins.
    bool countsWinOfEachMatrixState() const override { return true; }
    // Handed on to the series, so a change to when the music may stop belongs there and not in the
    // scene.
    bool enableStoppingBackgroundMusic() const override { return respins.enableStoppingBackgroundMusic(); }
    /// The coins have been counted already.
    BaseMegaWinPopupLayer* createWinPopup(WinSize size) override;

    // ---- Symbols

    GAME_SOUND(getTotalBetMultiplierAppearedSoundName, nullptr, "TotalBetMultiplierAppearedSoundName")
    std::vector<LandedSymbol> getLandedSymbols() const override;
    // It learns the reel but not the row, so a choice can depend on the column alone.
    engine::String* getRandomIconName(int reel) const override;
    /// Of those that pass by in free rounds.
    GAME_SETTING(engine::Array*, getIconNamesScatter, getArray, nullptr, "Game", "SlotMachine", "IconNamesScatter")
    GAME_SETTING(engine::Dictionary*, getAdditionalPaytablePayRules, getDictionary, nullptr, "Game", "SlotMachine",
                 "AdditionalPaytablePayRules")
    engine::Dictionary* getPayRuleToIconNameDictionary() const override;
    using ConfigurableSlotMachineBasedSceneLayer::getIcon;
    /// Coins tell what they are worth.
    engine::Sprite* getIcon(int reel, int row) override;
    void slotMachinePrepareInitialContainerNode(::SlotMachineLayer*, engine::Node* cell, int reel, int row) override;

    // ---- The win

    engine::Sprite* getLine(const WinningLine* line) override;
    // Off unless the configuration turns it on.
    GAME_SETTING(bool, shouldShadeIconsOnWin, getBool, false, "Game", "SlotMachine", "ShouldShadeIconsOnWin")
    void shadeAllIcons(bool shade);
    // The cells come through a pointer to non-const, unlike those of showChanges, so whatever is
    // altered here can be seen by the caller as well.
    void willAnimateAllWinningLinesSimultaneously(int iteration, Pairs* cells) override;
    void willAnimateWinningLineWithFrames(int line, int iteration, Pairs* cells) override;
    GAME_SETTING_OVERRIDE(float, getUpdateWinDelayIfMegawinAppeares, getFloat, 2, "Game", "SlotMachine",
                          "UpdateWinDelayIfMegawinAppeares")
    void animateWinUpdate() override;

    // On when the key is missing, unlike shouldShadeIconsOnWin.
    GAME_SETTING(bool, shouldGameSlideWithTournamentBar, getBool, true, "Game", "SlotMachine",
                 "ShouldGameSlideWithTournamentBar")
    engine::Array* getLayersToMoveDuringTournamentBarShifting() const override;
    void createGUI() override;
    // The fields below get their first values once, when the scene is made. Whatever must not
    // carry over from one result to the next has to be cleared by hand, at a point such as this
    // one.
    void willStartNewRound() override;

private:
    // A mere declaration is enough here for references, pointers and static members. The full
    // struct has to stand before the definitions of the two constants.
    struct Witch;
    // They are static and shared by all scenes, so a pointer to one of them needs no owner and can
    // be compared to tell which witch is meant.
    static const Witch goodWitch, badWitch;
    /// Cells that she has changed in this result.
    Pairs* getCellsOf(const Witch& witch) const;
    // Both must hold: a series that is under way while no action is in progress doesn't count as a
    // respin.
    bool isRespin() const { return respins.isSeries() && hasActionInProgress(); }
    // The worth comes as a number of total bets, not as an amount of money.
    engine::Sprite* labelCoin(engine::Sprite* coin, double totalBets) const;

    float revealQuestionMarks();
    /// By its key in the configuration.
    float run(engine::Node* node, const char* timeline) const;
    // One method serves both witches, so what differs between them has to come from the Witch
    // passed in.
    void comeIn(const Witch& witch);
    void letSparkle(bool sparkles);
    void showMirror(int reel);
    void showChanges(const Pairs* cells);
    void startIdleSound(float);
    void stopIdleSound();
    float letWitchesFight();
    // The default lets it be called plainly as well as through a callback that passes a float.
    void breakMirrors(float = 0);
    float celebrate();

    float holdCoins();
    float collectCoins();
    // No field of this class holds the sum, so it has to travel as an argument from coin to coin.
    void collectCoin(int reel, int row, double sum);
    void showRespinSummary();

    // Bound in the constructor and never to another part afterwards. It comes first among the
    // fields, and so is ready before the others.
    RespinSeries& respins;
    // A position in this list is not a reel's number: with mirrors on reels 2 and 4, mirrors[1] is
    // 4.
    std::vector<int> mirrors;  // the reels that have one
    SoundID idleSound;         // of all mirrors, until they break
    // Null at first, so check it before use. It points at one of the two static witches and owns
    // nothing.
    const Witch* beaten = nullptr;
    // Both are empty until they are given a wrapper, so code that may run earlier has to allow for
    // that.
    StrongPointer<FitLabelWidthWrapper> winCounter, winAmount;
    // getRespinsLeft returns this whatever argument it gets, so it must be up to date before the
    // series asks.
    int respinsLeft = 0;
};
