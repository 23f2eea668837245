#pragma once

#include "Classes/Features/Jackpots/JackpotWinPopupLayer.h"
#include "Classes/GUI/Popups/BaseGameEventPopupLayer.h"
#include "Classes/GUI/Widgets/BusySpinner.h"
#include "Classes/Play/Scene/GameCoinsSceneLayer.h"

/// The other popups that a round waits for, and the coupons that a player shares with friends.
class GamePopupsSceneLayer : public GameCoinsSceneLayer,
                             public IncompleteRoundPopupLayerDelegate,
                             public LevelClearedPopupLayerDelegate,
                             public StatusUpgradePopupLayerDelegate,
                             public GameEventPopupLayerDelegate,
                             public ShareJackpotWinDelegate {
public:
    // ---- A round that an earlier visit has left

    virtual void handleIncompleteRound();
    virtual void didHandleIncompleteRound(bool skipped);
    void incompleteRoundPopupContinueClicked() override { didHandleIncompleteRound(false); }
    void incompleteRoundPopupSkipClicked() override;

    // ---- A new level

    virtual void handleLevelCleared();
    virtual void didHandleLevelCleared();
    void levelClearedPopupShareClicked() override;
    void levelClearedPopupCloseClicked() override;
    void levelClearedPopupPresentCollectedCoinsAnimation(engine::Node* node) override;
    /// Whether the player would rather see a banner than a popup.
    virtual bool shouldShowClearedTicker() const;
    /// For games with a rule of their own.
    GAME_SETTING(int, getLevelClearedAppearedRoundsThreshholdForTickerToAppearInsteadOfPopup, getInt, 20, "Game",
                 "LevelClearedAppearedRoundsThreshholdForTickerToAppearInsteadOfPopup")
    /// When the level has unlocked another game.
    virtual void showGameUnlockedTicker();
    virtual void gameUnlockedPopupPlayClicked(GameZone* zone);

    // ---- A higher status

    virtual void handleLoyaltyStatusRaised();
    virtual void didHandleLoyaltyStatusRaised();
    void statusUpgradePopupLayerDidClose() override { didHandleLoyaltyStatusRaised(); }

    // ---- A jackpot

    virtual void handleJackpotWin();
    virtual void didHandleJackpotWin();
    void gameEventPopupDidDismiss(BaseGameEventPopupLayer* popup) override;
    void shareGameJackpotWin() override;

    // ---- Coupons for friends

    void tickerButtonClicked(engine::String* couponName, TickerEvent* event) override;
    void onBonusComplete(double win, bool shareCheckboxShown, bool shareChecked) override;
    virtual void shareBonusCoupon(const engine::String* name, double value);
    virtual void shareMultipleInARowWinCoupon(const engine::String* name, double value) {
        shareBonusCoupon(name, value);
    }
    virtual void shareCustomTickerCoupon(const engine::String*, TickerEvent*) {}
    virtual engine::String* getBonusShareCouponName() const;
    virtual engine::String* getBonusPublishCouponAtlasDescriptorTag() const;

    // ---- The coupon for many equal symbols that win together

    /// So many are equal; 0 in games that don't count them.
    virtual int howMuchInARow() const { return 0; }
    // With places for the number; without them the game's and the zone's names are taken.
    GAME_SETTING(engine::String*, getMultipleInARowShareCouponNameFormat, getString, nullptr, "Game", "Popup",
                 "PublishCoupons", "MultipleInARowShareCouponNameFormat")
    GAME_SETTING(engine::String*, getMultipleInARowAtlasDescriptorTagFormat, getString, nullptr, "Game", "Popup",
                 "PublishCoupons", "MultipleInARowAtlasDescriptorTagFormat")
    /// Null for none.
    virtual engine::String* getMultipleInARowCouponName() const;
    virtual engine::String* getMultipleInARowAtlasDescriptorTag() const;
    /// The banner that offers to share the win.
    void showMultipleInARowTicker(double win);

    void willStartNewRound() override;

protected:
    /// Back from a bonus game; it pays once, however often the player comes back in this round.
    void settleBonus();

private:
    void incompleteRoundReported(PlayLotteryResult* result, engine::Dictionary* figures);
    void checkLoadPunchProgram(float);

    BusySpinner reportSpinner;
    StrongPointer<Round> roundWithPaidBonus;
    int roundsSinceLevelUp = -1;  // not counted before the first one
    bool lastBonusHadShareCheckbox = false;
};
