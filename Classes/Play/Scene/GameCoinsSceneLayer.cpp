/*
 * Handles running out of coins as one layer of the scene's class chain, on top of
 * GameFreeRoundsSceneLayer. A shortage sets the low balance flag and leads to one offer: a sale
 * message, the bonus popup or the out-of-coins popup. When the purchase or popup ends, its
 * callback comes back here and autoplay is tried again. Overrides for the bonus wheel call the
 * base class and add tracking, and the closing ones also resume play.
 */
#include "Classes/Play/Scene/GameCoinsSceneLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Features/DynamicPopups/DynamicPopupsController.h"
#include "Classes/GUI/Popups/CCBMegaWinLikePopupLayer.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Server/Analytics/GATracker.h"

using engine::String;

static GUIManager* screens() {
    return locator()->getGUIManager();
}

static DynamicPopupsController* messages() {
    return locator()->getControllers()->getDynamicPopupsController();
}

void GameCoinsSceneLayer::handleLowBalance() {
    setLowBalance(true);
    // With one of these popups on screen the player already has an offer, so the flag is set and
    // nothing else is shown.
    for (const auto type : {PopupLayerType::OutOfCoinsBonus, PopupLayerType::OutOfCoins, PopupLayerType::LowBalance})
        if (BasePopupLayer::isBasePopupLayerTypePresented(type))
            return;
    bool isOffered = false;
    // The order sets the priority: a sale or a lower bet comes first, then the daily bonus, and
    // the plain popup is what remains.
    if (getGameplayEngine()->shouldPromptPlayerToBuyCoinsOrDecreaseTheTotalBet()) {
        showOOCDynamicPopup();
        // A message that is still caching counts as offered, since it is yet to appear; autoplay
        // must not start beneath it.
        isOffered = messages()->isDisplayed() || messages()->hasCachingMessages();
    } else if (getGameplayEngine()->shouldPromptPlayerToCollectDailyBonus()) {
        isOffered = screens()->presentOutOfCoinsBonusPopup(this);
    } else {
        isOffered = screens()->presentOutOfCoinsPopup(this);
    }
    if (!isOffered)
        attemptAutoplayRound();  // nothing comes whose end would go on
}

void GameCoinsSceneLayer::willStartNewRound() {
    // Cleared before the base class starts the round, so code reached from there no longer sees a
    // shortage.
    setLowBalance(false);
    GameFreeRoundsSceneLayer::willStartNewRound();
}

void GameCoinsSceneLayer::handleMaxTotalCostExceeded() {
    const auto* section = engine::Array::create(
        {String::create("Game"), String::create("Popup"), String::create("MaxTotalCostExceeded")});
    GameEventPopupLayerDelegate* nobody = nullptr;
    auto* popup = CCBMegaWinLikePopupLayer::create(section, 0.0, getConfiguration(), nobody);
    // The popup is presented when it was created and has a layout file; otherwise the limit passes
    // without a notice.
    if (popup && popup->getCCBFileName())
        screens()->presentPopupLayer(popup, false);
}

void GameCoinsSceneLayer::showOOCDynamicPopup() {
    auto* sale = messages()->getPendingOutOfCoinsMessage();
    if (sale && sale == messages()->getCurrentMessage())
        return;
    // An expired sale is treated like none at all, and the payment page's message is shown in its
    // place.
    if (!sale || sale->isExpired()) {
        messages()->showSaleMessageForPaymentPage();
    } else {
        // The sale is activated first so that the out-of-coins call after it has a message to work
        // with.
        messages()->activateMessage(sale);
        messages()->showOutOfCoinsSaleMessage();
    }
}

void GameCoinsSceneLayer::lowBalancePopupPlayClicked() {
    getGameplayEngine()->autoAdjustBetAndLinesAccordingToPlayerBalance();
    getGameplayEngine()->attemptNewRound(nullptr);
}

void GameCoinsSceneLayer::buyCoins() {
    setBuyCoinsMessage(messages()->showOutOfCoinsSaleMessage());
    // Opening is tracked when a message came up. Without one there is no closing to wait for, so
    // autoplay is tried at once.
    if (getBuyCoinsMessage())
        locator()->getGATracker()->trackBuyCoinsOpenOnLowBalance(getBuyCoinsMessage());
    else
        attemptAutoplayRound();
}

void GameCoinsSceneLayer::attemptAutoplayRound() {
    if (!getGameplayEngine()->isAutoplayEnabled() || isRoundRunning())  // it has gone on by itself
        return;
    // Autoplay continues with a bet and lines fitted to what the player has left, not with those
    // that caused the shortage.
    getGameplayEngine()->autoAdjustBetAndLinesAccordingToPlayerBalance();
    getGameplayEngine()->attemptAutoplayRound();
}

/// Those who are buying or reading go on when they have finished.
void GameCoinsSceneLayer::tryToAttermptAutoplayRound() {
    // Does nothing without a shortage. With one, an open purchase or a pending message holds play
    // back until a purchase has ended: started false, finished false and no messages lets it go
    // on, started true and finished false does not.
    if (!isLowBalance() ||
        ((isPurchaseStarted() || messages()->hasPendingMessages()) && !isPurchaseCompleteOrCancelled()))
        return;
    attemptAutoplayRound();
    setPurchaseStarted(false);
    setPurchaseCompleteOrCancelled(false);
    // Cleared even when attemptAutoplayRound did nothing, for instance with autoplay off, so a
    // later callback does not act on an old shortage.
    setLowBalance(false);
}

// ---- Purchases

void GameCoinsSceneLayer::onPurchaseStarted(PurchaseTransaction*) {
    setPurchaseStarted(true);
    // A result left from an earlier purchase would let play resume while this one is still open.
    setPurchaseCompleteOrCancelled(false);
}

void GameCoinsSceneLayer::endPurchase() {
    setPurchaseStarted(false);
    setPurchaseCompleteOrCancelled(true);
    // Comes last because the finished flag set above is what lets the waiting round through.
    tryToAttermptAutoplayRound();
}

void GameCoinsSceneLayer::onPurchaseComplete(PurchaseTransaction*) {
    showVIPCounterIfNeedTo();
    endPurchase();
}

// ---- The daily bonus, and the wheel of the special one

void GameCoinsSceneLayer::dailyBonusPopupLayerClosed() {
    // The base class finishes closing first; then the owed notice is shown and autoplay tried, in
    // the same order as after the bonus wheel.
    GameFreeRoundsSceneLayer::dailyBonusPopupLayerClosed();
    showOwedChallengeTimeUpPopup();
    attemptAutoplayRound();
}

void GameCoinsSceneLayer::showSpeedBonusPopup() {
    GameFreeRoundsSceneLayer::showSpeedBonusPopup();
    track("Special Bonus", "Out Of Coins Special Bonus Open");
}

void GameCoinsSceneLayer::spinningStarted() {
    GameFreeRoundsSceneLayer::spinningStarted();
    track("Special Bonus", "Out Of Coins Special Bonus Spin");
}

void GameCoinsSceneLayer::speedBonusCloseClicked() {
    GameFreeRoundsSceneLayer::speedBonusCloseClicked();
    track("Special Bonus", "Out Of Coins Special Bonus Closed");
    attemptAutoplayRound();
}

void GameCoinsSceneLayer::speedBonusPlayAgain() {
    // Tracked before the base class acts, so the replay is recorded ahead of whatever events that
    // call sends.
    track("Special Bonus Play Again", "Out Of Coins Special Bonus Open");
    GameFreeRoundsSceneLayer::speedBonusPlayAgain();
}

void GameCoinsSceneLayer::onAllSpeedBonusPopupsAreClosed() {
    GameFreeRoundsSceneLayer::onAllSpeedBonusPopupsAreClosed();
    showOwedChallengeTimeUpPopup();
    // speedBonusCloseClicked may have started a round already; attemptAutoplayRound then returns
    // without starting another.
    attemptAutoplayRound();
}
