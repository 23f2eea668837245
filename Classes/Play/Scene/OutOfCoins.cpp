/*
 * Leads the player from a low balance to an offer and back to autoplay. handleLowBalance marks the
 * state and asks for a sale, a bonus popup or an out-of-coins popup; the popups' callbacks then
 * buy, play, collect or call attemptAutoplayRound. Purchases are tracked by two flags: a start
 * sets one, and endPurchase swaps them and calls tryToAttermptAutoplayRound, which clears them
 * together with the low balance.
 */
#include "Classes/Play/Scene/OutOfCoins.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Features/DynamicPopups/DynamicPopupsController.h"
#include "Classes/GUI/Popups/CCBMegaWinLikePopupLayer.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Play/QuellarGameSceneLayer.h"
#include "Classes/Server/Analytics/GATracker.h"

using engine::String;

static GUIManager* screens() {
    return locator()->getGUIManager();
}

static DynamicPopupsController* messages() {
    return locator()->getControllers()->getDynamicPopupsController();
}

void OutOfCoins::handleLowBalance() {
    setLowBalance(true);
    // One such popup at a time: while it is up, a repeated call only sets the flag again.
    for (const auto type : {PopupLayerType::OutOfCoinsBonus, PopupLayerType::OutOfCoins, PopupLayerType::LowBalance})
        if (BasePopupLayer::isBasePopupLayerTypePresented(type))
            return;
    bool isOffered = false;
    if (scene->getGameplayEngine()->shouldPromptPlayerToBuyCoinsOrDecreaseTheTotalBet()) {
        showOOCDynamicPopup();
        // A message that is only cached counts as an offer too, so autoplay doesn't start ahead of
        // it.
        isOffered = messages()->isDisplayed() || messages()->hasCachingMessages();
    } else if (scene->getGameplayEngine()->shouldPromptPlayerToCollectDailyBonus()) {
        isOffered = screens()->presentOutOfCoinsBonusPopup(this);
    } else {
        isOffered = screens()->presentOutOfCoinsPopup(this);
    }
    if (!isOffered)
        attemptAutoplayRound();  // nothing comes whose end would go on
}

void OutOfCoins::handleMaxTotalCostExceeded() {
    const auto* section = engine::Array::create(
        {String::create("Game"), String::create("Popup"), String::create("MaxTotalCostExceeded")});
    GameEventPopupLayerDelegate* nobody = nullptr;
    auto* popup = CCBMegaWinLikePopupLayer::create(section, 0.0, scene->getConfiguration(), nobody);
    if (popup && popup->getCCBFileName())
        screens()->presentPopupLayer(popup, false);
}

void OutOfCoins::showOOCDynamicPopup() {
    auto* sale = messages()->getPendingOutOfCoinsMessage();
    // A sale that is current already is not activated a second time.
    if (sale && sale == messages()->getCurrentMessage())
        return;
    if (!sale || sale->isExpired()) {
        messages()->showSaleMessageForPaymentPage();
    } else {
        messages()->activateMessage(sale);
        messages()->showOutOfCoinsSaleMessage();
    }
}

void OutOfCoins::lowBalancePopupPlayClicked() {
    scene->getGameplayEngine()->autoAdjustBetAndLinesAccordingToPlayerBalance();
    scene->getGameplayEngine()->attemptNewRound(nullptr);
}

void OutOfCoins::outOfCoinsBonusPopupGetCoinsClicked() {
    scene->showDailyBonusPopup();
}

void OutOfCoins::buyCoins() {
    // Null means that no sale came up: nothing is tracked, and autoplay is tried at once.
    setBuyCoinsMessage(messages()->showOutOfCoinsSaleMessage());
    if (getBuyCoinsMessage())
        locator()->getGATracker()->trackBuyCoinsOpenOnLowBalance(getBuyCoinsMessage());
    else
        attemptAutoplayRound();
}

void OutOfCoins::attemptAutoplayRound() {
    if (!scene->getGameplayEngine()->isAutoplayEnabled() || scene->isRoundRunning())  // it has gone on by itself
        return;
    scene->getGameplayEngine()->autoAdjustBetAndLinesAccordingToPlayerBalance();
    scene->getGameplayEngine()->attemptAutoplayRound();
}

void OutOfCoins::tryToAttermptAutoplayRound() {
    // A started purchase or a pending message holds autoplay back until a purchase has ended.
    // endPurchase sets that flag before it calls, so its own call passes even with messages
    // pending.
    if (!isLowBalance() ||
        ((isPurchaseStarted() || messages()->hasPendingMessages()) && !isPurchaseCompleteOrCancelled()))
        return;
    attemptAutoplayRound();
    // Cleared even if no round was attempted, so the next call stops at the low balance check.
    setPurchaseStarted(false);
    setPurchaseCompleteOrCancelled(false);
    setLowBalance(false);
}

// ---- Purchases

void OutOfCoins::onPurchaseStarted(PurchaseTransaction*) {
    setPurchaseStarted(true);
    setPurchaseCompleteOrCancelled(false);
}

void OutOfCoins::endPurchase() {
    setPurchaseStarted(false);
    setPurchaseCompleteOrCancelled(true);
    tryToAttermptAutoplayRound();
}

void OutOfCoins::onPurchaseComplete(PurchaseTransaction*) {
    scene->showVIPCounterIfNeedTo();
    endPurchase();
}
