#pragma once

#include "Classes/Games/Shared/CashbackSceneLayer.h"

/// Genie's Wishes: the genie's palace. Keys on the reels may open the chest with the player's coins, each round with
/// another key, and the genie grants wishes: he pays, opens the bonus game or gives free spins.
class ZuzizOzedurSceneLayer : public CashbackSceneLayer {
public:
    RoundActions getRoundActions() override;
    void gameEventPopupDidDismiss(BaseGameEventPopupLayer* popup) override;

    // ---- The keys: all of a round are the same one, from 1 to 5

    PLAIN_VALUE(int, CurrentKey, 1)
    using CashbackSceneLayer::getIcon;
    engine::Sprite* getIcon(const engine::String* name, bool sized, float scale) override;
    GAME_SETTING_OVERRIDE(engine::String*, getCashbackIconName, getString, engine::String::create("CashbackAnywhere"),
                          "Game", "JackpotCashBackFeature", "CashbackIconName")
    /// A key that opens nothing.
    GAME_SETTING(engine::String*, getCashbackDummyIconName, getString, engine::String::create("Dummy"), "Game",
                 "JackpotCashBackFeature", "CashbackDummyIconName")
    bool isWinCashback() const;
    bool isDummyCashback() const;
    bool shouldShowCashbackPopup() const { return isWinCashback() || isDummyCashback(); }

    // ---- The chest

    GAME_NODE(engine::Label, JackpotLabel, ForegroundLayer, "JackpotCashBackFeature", "TagPaths", "JackpotLabel")
    GAME_NODE(engine::Node, JackpotContainer, ForegroundLayer, "JackpotCashBackFeature", "TagPaths", "JackpotContainer")
    /// Takes its place on phones.
    GAME_NODE(engine::Node, FreeSpinsContainer, InfoLayer, "JackpotCashBackFeature", "TagPaths", "FreeSpinsContainer")
    GAME_NODE(engine::Node, CashbackChestCCB, ForegroundLayer, "JackpotCashBackFeature", "TagPaths", "CashbackChestCCB")
    engine::Label* getCollectedCashLabel() const override { return getJackpotLabel(); }
    GAME_SETTING(int, getMaxNumbersForJackpotPanel, getInt, 6, "Game", "JackpotCashBackFeature",
                 "MaxNumbersForJackpotPanel")
    unsigned short getMaxLengthForJackpot() const override {
        return static_cast<unsigned short>(getMaxNumbersForJackpotPanel());
    }
    /// Writes the coins in place of the format and the length.
    GAME_SETTING(engine::String*, getJackpotIndicatorDisplayPolicy, getString, nullptr, "Game",
                 "JackpotCashBackFeature", "JackpotIndicatorDisplayPolicy")
    engine::String* formatAccumulatedCashbackValue(double value) const override;
    bool updateCollectedCasback() override;
    /// On phones, in free rounds.
    void hideJackpotLabel(float = 0);

    /// It is paid by the round action.
    void handleCashBack() override { didHandleCashBack(); }
    GAME_SETTING(float, getLineDrawerBlinkStayDurationCashback, getFloat, 1.2f, "Game", "JackpotCashBackFeature",
                 "LineDrawerBlinkStayDurationCashback")
    float getCashbackAnimationDuration() const override { return getLineDrawerBlinkStayDurationCashback(); }
    GAME_SOUND(getSoundJackpotKeyAppearsOnScreen, nullptr, "KeyAppearsOnScreen")
    Pairs* getCashbackCells() const override;
    engine::Node* createCashbackAnimation() override;
    int getCashbackPopupTag() const override { return 20000; }
    float getUpdatingCashbackBalanceDelay() const override { return 0; }
    long long getCashbackToPay() const override;
    BaseGameEventPopupLayer* createCashbackPopup(double amount) override;
    void showCashbackPopup(float = 0) override;
    void didShowCashback() override;
    void finishCashback() override { finishRoundAction(getCurrentAction()); }

    // ---- The genie's wishes

    /// Null when the round has no wish.
    const engine::String* getWish() const;
    void showFeatureSelectionPopup(float = 0);
    void showCashWishPopup(float = 0);
    /// A wish for coins has told of them already.
    BaseMegaWinPopupLayer* createWinPopup(WinSize size) override;

    // ---- Symbols that have landed

    std::vector<LandedSymbol> getLandedSymbols() const override;
    void showLandedSymbol(const engine::String* name, int reel, int row) override;
    GAME_SETTING(engine::String*, getIconAppearedAnimationBackgroundWildCardPathFormat, getString,
                 engine::String::create("zuzizozedur/staticIcons/WildCard_white.png"), "Game", "SlotMachine",
                 "IconAppearedAnimationBackgroundWildCardPathFormat")
    GAME_SETTING(engine::String*, getIconAppearedAnimationBackgroundLampPathFormat, getString,
                 engine::String::create("zuzizozedur/staticIcons/H2_white.png"), "Game", "SlotMachine",
                 "IconAppearedAnimationBackgroundLampPathFormat")
    GAME_SOUND(getSoundFemaleGenieAppeared, nullptr, "sound for girl genie icon appeared")

    // ---- The win. Animations take the place of their symbols

    engine::Sprite* getLine(const WinningLine* line) override;
    GAME_SOUND(getSoundPathRoyalIconWin, nullptr, "sound for royal lotteries")
    engine::String* getSoundOfOtherLines(const WinningLine*) const override { return getSoundPathRoyalIconWin(); }
    bool isLineHeard(int iteration) const override { return iteration == 0; }
    bool getPlayWildWithItherSounds() const override { return true; }
    bool shouldHideSymbolUnderAnimation(int, int) const override { return true; }

    // ---- Free rounds, with a genie who dances

    GAME_NODE(engine::Node, ScatterGenieCCB, ForegroundLayer, "TagPaths", "ScatterGenieCCB")
    GAME_SOUND(getSoundScatterSpinEffect, nullptr, "scatter spin effect")
    engine::String* getSoundStartReel() const override;
    BackgroundCue getBackgroundCue() const override { return BackgroundCue::InfoLayer; }
    void showScatterWelcome() override;
    void freeSpinsSummaryPopupLayerDidClose(bool hasShareCheckbox, bool shareChecked) override;

    void createGUI() override;
    void updateGUI() override;
    void onEnterTransitionDidFinish() override;
    void willStartNewRound() override;
    void didStartNewRound() override;

private:
    bool isWishForCoins() const;
    /// Nothing may have come of it.
    void presentWish(BaseGameEventPopupLayer* popup, int tag);
    void tryKeys(float);
    void resetPanel(float) { countCollectedCashbackTo(0); }
    void setScatterGenieShown(bool shown);

    bool scatterGenieShown = false;
};
