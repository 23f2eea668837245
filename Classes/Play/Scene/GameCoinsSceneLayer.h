#pragma once

#include "Classes/Features/Purchases/PurchaseTransactionObserver.h"
#include "Classes/Model/Messages/EventMessage.h"
#include "Classes/Play/Scene/GameFreeRoundsSceneLayer.h"

/// Helps a player who has too few coins for a round: popups offer coins, a lower bet or a bonus. Autoplay goes on
/// afterwards.
class GameCoinsSceneLayer : public GameFreeRoundsSceneLayer,
                            public PurchaseTransactionObserver,
                            public LowBalancePopupLayerDelegate,
                            public OutOfCoinsPopupLayerDelegate,
                            public OutOfCoinsBonusPopupLayerDelegate {
public:
    virtual void handleLowBalance();
    /// Until the next round starts.
    PLAIN_FLAG(LowBalance, false)
    void willStartNewRound() override;
    virtual void handleMaxTotalCostExceeded();

    void lowBalancePopupBuyClicked() override { buyCoins(); }
    void lowBalancePopupPlayClicked() override;
    void lowBalancePopupCloseClicked() override { attemptAutoplayRound(); }
    void outOfCoinsPopupBuyClicked() override { buyCoins(); }
    void outOfCoinsPopupCloseClicked() override { attemptAutoplayRound(); }
    void outOfCoinsBonusPopupGetCoinsClicked() override { showDailyBonusPopup(); }
    void outOfCoinsBonusCloseClicked() override { attemptAutoplayRound(); }

    // ---- Purchases

    PLAIN_OBJECT(EventMessage, BuyCoinsMessage)
    void onPurchaseStarted(PurchaseTransaction*) override;
    void onPurchaseCancelled(PurchaseTransaction*) override { endPurchase(); }
    void onPurchaseComplete(PurchaseTransaction*) override;
    PLAIN_FLAG(PurchaseStarted, false)
    PLAIN_FLAG(PurchaseCompleteOrCancelled, false)
    void onAllPendingMessagesDisplayed() override { tryToAttermptAutoplayRound(); }

    // ---- The daily bonus, and the wheel of the special one

    void dailyBonusPopupLayerClosed() override;
    void showSpeedBonusPopup() override;
    void spinningStarted() override;
    void speedBonusCloseClicked() override;
    void speedBonusPlayAgain() override;
    void onAllSpeedBonusPopupsAreClosed() override;

private:
    void attemptAutoplayRound();
    /// Unless the player is still buying or reading.
    void tryToAttermptAutoplayRound();
    void endPurchase();
    void buyCoins();
    void showOOCDynamicPopup();
};
