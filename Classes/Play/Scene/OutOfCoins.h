#pragma once

#include "Classes/Features/Purchases/PurchaseTransactionObserver.h"
#include "Classes/GUI/Popups/GamePopupDelegates.h"
#include "Classes/Model/Messages/EventMessage.h"
#include "Classes/Utils/Objects/Properties.h"
#include "Engine/Base/Object.h"

class QuellarGameSceneLayer;

/// Helps a player who has too few coins for a round: popups offer coins, a lower bet or a bonus. Autoplay goes on
/// afterwards.
class OutOfCoins : public engine::Object,
                   public PurchaseTransactionObserver,
                   public LowBalancePopupLayerDelegate,
                   public OutOfCoinsPopupLayerDelegate,
                   public OutOfCoinsBonusPopupLayerDelegate {
public:
    explicit OutOfCoins(QuellarGameSceneLayer* scene) : scene(scene) {}

    void handleLowBalance();
    /// Until the next round starts.
    PLAIN_FLAG(LowBalance, false)
    /// The notice that the bet is too high for this player.
    void handleMaxTotalCostExceeded();

    /// Unless the player has gone on by himself.
    void attemptAutoplayRound();
    /// The same, after a low balance, once he has finished buying and reading.
    void tryToAttermptAutoplayRound();

    void lowBalancePopupBuyClicked() override { buyCoins(); }
    void lowBalancePopupPlayClicked() override;
    void lowBalancePopupCloseClicked() override { attemptAutoplayRound(); }
    void outOfCoinsPopupBuyClicked() override { buyCoins(); }
    void outOfCoinsPopupCloseClicked() override { attemptAutoplayRound(); }
    void outOfCoinsBonusPopupGetCoinsClicked() override;
    void outOfCoinsBonusCloseClicked() override { attemptAutoplayRound(); }

    // ---- Purchases

    PLAIN_OBJECT(EventMessage, BuyCoinsMessage)
    void onPurchaseStarted(PurchaseTransaction*) override;
    void onPurchaseCancelled(PurchaseTransaction*) override { endPurchase(); }
    void onPurchaseComplete(PurchaseTransaction*) override;
    PLAIN_FLAG(PurchaseStarted, false)
    PLAIN_FLAG(PurchaseCompleteOrCancelled, false)

private:
    void endPurchase();
    void buyCoins();
    void showOOCDynamicPopup();

    QuellarGameSceneLayer* scene;  // owns it
};
