/*
 * Declares a scene layer that adds a cashback pot to the shared cashback scene, mostly as getters
 * that read the game's configuration and fall back to a default. Overrides hand these values to
 * the base, which asks for them while it collects, shows and pays the cashback. Nodes are found by
 * configured tag paths and may be absent. The state kept here is one flag, set when a popup of the
 * free rounds closes and used up by the next round; the turns of the sign live in the scheduler
 * instead.
 */
#pragma once

#include "Classes/Games/Shared/CashbackSceneLayer.h"

/// Lucky Rainbow: Under the rainbow. A pot fills with the player's coins; a sign tells how many, and pots on the reels
/// pay them out. Wild cards multiply wins.
class DezidurUvavSceneLayer : public CashbackSceneLayer {
public:
    // ---- The sign of the pot

    GAME_NODE(engine::Node, CashbackBarCCB, ForegroundLayer, "Features", "Cashback", "TagPaths", "CashbackBarCCB")
    GAME_NODE(engine::Label, AccumulatedCashbackLabel, ForegroundLayer, "Features", "Cashback", "TagPaths",
              "AccumulatedCashbackLabel")
    engine::Label* getCollectedCashLabel() const override { return getAccumulatedCashbackLabel(); }
    // The default shows the amount by itself; a configured format can put text around it, but must
    // keep the one place for a string.
    GAME_SETTING_OVERRIDE(engine::String*, getAccumulatedCashbackFormat, getString, engine::String::create("%s"),
                          "Game", "Features", "Cashback", "AccumulatedCashbackFormat")
    GAME_SETTING_OVERRIDE(float, getCashValueRisingDuration, getFloat, 1, "Game", "Features", "Cashback",
                          "CashbackValueRisingDuration")
    GAME_SETTING(int, getMaxLengthForCashbackValue, getInt, 7, "Game", "Features", "Cashback",
                 "MaxLengthForCashbackValue")
    unsigned short getMaxLengthForJackpot() const override {
        // The base asks for the length by its jackpot name, and the pot's setting answers. The
        // cast does not check the range: a setting has to lie between 0 and 65535, as -1 would
        // turn into 65535.
        return static_cast<unsigned short>(getMaxLengthForCashbackValue());
    }
    GAME_SETTING(engine::String*, getPlayingCashbackBarTimeline, getString, nullptr, "Game", "Features", "Cashback",
                 "PlayingCashbackBarTimeline")
    bool updateCollectedCasback() override;

    // On phones it has room for the amount or the title. They take turns, but for free rounds.
    GAME_NODE(engine::Node, CashbackNode, ForegroundLayer, "Features", "Cashback", "TagPaths", "CashbackNode")
    GAME_NODE(engine::Node, CashbackTitleNode, ForegroundLayer, "Features", "Cashback", "TagPaths", "CashbackTitleNode")
    GAME_NODE(engine::Node, CashbackValueNode, ForegroundLayer, "Features", "Cashback", "TagPaths", "CashbackValueNode")
    void showCashbackValueNode(float = 0);
    // The float is there because the scheduler calls through the Turn type; the default lets other
    // code call the method directly, as updateCollectedCasback does with its partner.
    void showCashbackTitleNode(float = 0);

    // ---- The pot pays

    GAME_SETTING_OVERRIDE(engine::String*, getCashbackIconName, getString, nullptr, "Game", "Features", "Cashback",
                          "CashbackIconName")
    GAME_SETTING(float, getLineDrawerBlinkStayDurationCashback, getFloat, 2, "Game", "SlotMachine",
                 "LineDrawerBlinkStayDurationCashback")
    float getCashbackAnimationDuration() const override { return getLineDrawerBlinkStayDurationCashback(); }
    /// Of a symbol that moves.
    GAME_SETTING(float, getCashbackAnimationScale, getFloat, 1.1f, "Game", "Features", "Cashback",
                 "CashbackAnimationScale")
    engine::Node* createCashbackAnimation() override;
    GAME_SETTING_OVERRIDE(int, getCashbackPopupTag, getInt, 777, "Game", "Features", "Cashback", "CashbackPopupTag")
    GAME_SETTING_OVERRIDE(float, getUpdatingCashbackBalanceDelay, getFloat, 0.8f, "Game", "Features", "Cashback",
                          "UpdatingCashbackBalanceDelay")
    BaseGameEventPopupLayer* createCashbackPopup(double amount) override;
    // The argument is not used. The lights are put up before the base presents the popup, so they
    // are already there when it appears.
    void showCashbackPopup(float = 0) override;
    void didShowCashback() override;
    /// Behind all reels, as long as the popup is there.
    void showCashbackReelsAnimation();
    // This empties the whole layer, so anything else placed there goes with the lights.
    void hideCashbackReelsAnimation() { getGoingCrazyBackgroundLayer()->removeAllChildren(); }

    // ---- Symbols that have landed

    void slotMachineReelWillStop(::SlotMachineLayer*, int) override {}
    // Since the stop hook above is empty, effects of landed symbols start here, when the reel
    // begins to bounce. The base is called first, then pots, then wild cards.
    void slotMachineReelWillStartBouncing(::SlotMachineLayer* machine, int reel) override;
    // Takes a reel counted from 0 and does nothing visible or audible when no pot lies on it.
    void showCashbackLotteryAppearedOnReelAndPlaySound(int reel);
    // The sound depends on the multiplier of the wild card, not on the reel as it does for pots.
    void showWildLotteryAppearedOnReelAndPlaySound(int reel);
    /// Scatters alone.
    void showLotteriesAppearedOnReelAndPlaySound(int kind, int reel, const engine::String* sound) override;
    GAME_SETTING(engine::String*, getScatterLotteryAppearingData, getString, nullptr, "Game", "SlotMachine",
                 "ScatterLotteryAppearingData")
    engine::Node* createScatterAppearedAnimation() override;
    // The pot swells.
    GAME_SETTING(float, getCashbackIconAppearedAnimationActionDuration, getFloat, 0.15f, "Game", "SlotMachine",
                 "CashbackIconAppearedAnimationActionDuration")
    GAME_SETTING(float, getCashbackIconAppearedAnimationScaleX, getFloat, 0.6f, "Game", "SlotMachine",
                 "CashbackIconAppearedAnimationScaleX")
    GAME_SETTING(float, getCashbackIconAppearedAnimationScaleY, getFloat, 0.6f, "Game", "SlotMachine",
                 "CashbackIconAppearedAnimationScaleY")
    GAME_SETTING(float, getCashbackIconAppearedAnimationActionRate, getFloat, 3, "Game", "SlotMachine",
                 "CashbackIconAppearedAnimationActionRate")

    // ---- The win

    GAME_SETTING(engine::Size, getLineFrameSize, getSize, engine::Size(), "Game", "SlotMachine", "LineFrameSize")
    GAME_SETTING(engine::Point, getLineFramePosition, getPoint, engine::Point(), "Game", "SlotMachine",
                 "LineFramePosition")
    GAME_SETTING(engine::Point, getLineFrameAnchorPoint, getPoint, engine::Point(), "Game", "SlotMachine",
                 "LineFrameAnchorPoint")
    engine::Sprite* getLine(const WinningLine* line) override;
    GAME_SETTING_OVERRIDE(int, getMistLayerTag, getInt, 460, "Game", "MistLayerTag")
    bool isLineHeard(int iteration) const override { return iteration == 0; }
    // The moving picture replaces the still symbol, which would otherwise show around its edges or
    // through it.
    bool shouldHideSymbolUnderAnimation(int, int) const override { return true; }
    void showScatterAnimation() override;
    const char* getBigWinPublishEvent() const override { return "Megawin"; }

    // ---- Free rounds

    GAME_SETTING(int, getLogoNodeTag, getInt, 32, "Game", "LogoNodeTag")
    GAME_SETTING(int, getReelsNormalTag, getInt, 1, "Game", "SlotMachine", "ReelsNormalTag")
    GAME_SETTING(int, getReelsScatterTag, getInt, 2, "Game", "SlotMachine", "ReelsScatterTag")
    Nodes getNodesHiddenByInfoLayer() const override;
    // The counterpart of getNodesHiddenByInfoLayer: both sets of reels are children of the game
    // layer, and one takes the place of the other while the info layer is shown.
    Nodes getNodesShownWithInfoLayer() const override { return {getChild(getLayerGame(), getReelsScatterTag())}; }
    // Without this timeline showFreeRoundsInfo leaves the sign as the base has set it.
    GAME_SETTING(engine::String*, getUpdateScatterInfoTimeline, getString, nullptr, "Game", "Timelines",
                 "UpdateScatterInfoTimeline")
    void showFreeRoundsInfo() override;
    int getMaxLengthFormulaWinValueForSingleRound() const override { return 0; }
    /// They begin with a sound, after the popup that tells of them.
    PLAIN_VALUE(bool, NeedPlaySoundEffectOnStartScatter, false)
    void scatterRoundsWelcomePopupDidClose() override;
    // Free rounds won within free rounds are announced by a ticker too, and the next round begins
    // with the same sound as after the welcome.
    void scatterRoundsInScatterPopupDidClose() override;
    // Reads the flag after the base has started the round and then clears it. createGUI clears it
    // as well, so a scene that has just been built starts without the sound.
    void didStartNewRound() override;

    // Its timeline is run once, when createGUI has built the interface.
    GAME_NODE(engine::Node, LogoCCB, ForegroundLayer, "LogoCCB")
    GAME_SETTING(engine::String*, getPlayingLogoTimeline, getString, nullptr, "Game", "Timelines",
                 "PlayingLogoTimeline")
    void createGUI() override;
    bool shouldSilenceWhenReelsStand() const override { return false; }

protected:
    void configureLayers() override;

private:
    using Turn = void (DezidurUvavSceneLayer::*)(float);
    // Shows one node, hides the other and schedules the next turn after the given seconds. Either
    // node may be null, in which case the turns go on without it. At most one turn is pending at a
    // time, so new callers should go through here rather than schedule a turn themselves.
    void takeTurns(engine::Node* shown, engine::Node* hidden, Turn next, float seconds);
    // The format needs exactly one place for an int, since the number is the one argument passed
    // to it; null is allowed and plays nothing.
    void playFormattedSound(const engine::String* format, int number) const;
};
