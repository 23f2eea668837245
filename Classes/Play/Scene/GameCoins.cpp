/*
 * Carries the game through a shortage of coins: it offers a sale, a bonus or a popup, and resumes
 * autoplay once the player is done. The low balance flag is set when coins run short and cleared
 * when a round starts or play resumes. Purchase callbacks set two more flags, which
 * tryToAttermptAutoplayRound reads to decide whether to wait. Closing the bonus popups leads to
 * attemptAutoplayRound as well, which is why that method checks first whether a round is already
 * running.
 */
#include "Classes/Play/QuellarGameSceneLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Features/DynamicPopups/DynamicPopupsController.h"
#include "Classes/GUI/Popups/CCBMegaWinLikePopupLayer.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Server/Analytics/GATracker.h"

using engine::String;
using Scene = QuellarGameSceneLayer;

static GUIManager* screens() {
    return locator()->getGUIManager();
}

static DynamicPopupsController* messages() {
    return locator()->getControllers()->getDynamicPopupsController();
}

void Scene::handleLowBalance() {
    setLowBalance(true);
    // One of these popups is already up, so a second offer is not laid over it.
    for (const auto type : {PopupLayerType::OutOfCoinsBonus, PopupLayerType::OutOfCoins, PopupLayerType::LowBalance})
        if (BasePopupLayer::isBasePopupLayerTypePresented(type))
            return;
    bool isOffered = false;
    if (getGameplayEngine()->shouldPromptPlayerToBuyCoinsOrDecreaseTheTotalBet()) {
        showOOCDynamicPopup();
        // showOOCDynamicPopup returns nothing, so success is read from the controller: a message
        // on display, or one still caching, counts as an offer.
        isOffered = messages()->isDisplayed() || messages()->hasCachingMessages();
    } else if (getGameplayEngine()->shouldPromptPlayerToCollectDailyBonus()) {
        isOffered = screens()->presentOutOfCoinsBonusPopup(this);
    } else {
        isOffered = screens()->presentOutOfCoinsPopup(this);
    }
    if (!isOffered)
        attemptAutoplayRound();  // nothing comes whose end would go on
}

// Starting a round proves the shortage is over; with the flag cleared, a late call of
// tryToAttermptAutoplayRound does nothing.
void Scene::willStartRoundWithCoins() {
    setLowBalance(false);
    Scene::willStartRoundOnBars();
}

void Scene::handleMaxTotalCostExceeded() {
    const auto* section = engine::Array::create(
        {String::create("Game"), String::create("Popup"), String::create("MaxTotalCostExceeded")});
    GameEventPopupLayerDelegate* nobody = nullptr;
    auto* popup = CCBMegaWinLikePopupLayer::create(section, 0.0, getConfiguration(), nobody);
    // Games whose configuration names no layout file for this popup show nothing.
    if (popup && popup->getCCBFileName())
        screens()->presentPopupLayer(popup, false);
}

void Scene::showOOCDynamicPopup() {
    auto* sale = messages()->getPendingOutOfCoinsMessage();
    // The pending sale is already the current message, so it is not activated a second time.
    if (sale && sale == messages()->getCurrentMessage())
        return;
    // A missing or expired sale falls back to the payment page's message.
    if (!sale || sale->isExpired()) {
        messages()->showSaleMessageForPaymentPage();
    } else {
        messages()->activateMessage(sale);
        messages()->showOutOfCoinsSaleMessage();
    }
}

void Scene::lowBalancePopupPlayClicked() {
    // The bet and lines are fitted to the balance first, or the new round could run into the same
    // shortage.
    getGameplayEngine()->autoAdjustBetAndLinesAccordingToPlayerBalance();
    getGameplayEngine()->attemptNewRound(nullptr);
}

void Scene::buyCoins() {
    setBuyCoinsMessage(messages()->showOutOfCoinsSaleMessage());
    if (getBuyCoinsMessage())
        locator()->getGATracker()->trackBuyCoinsOpenOnLowBalance(getBuyCoinsMessage());
    else
        attemptAutoplayRound();
}

void Scene::attemptAutoplayRound() {
    if (!getGameplayEngine()->isAutoplayEnabled() || isRoundRunning())  // it has gone on by itself
        return;
    getGameplayEngine()->autoAdjustBetAndLinesAccordingToPlayerBalance();
    getGameplayEngine()->attemptAutoplayRound();
}

/// Those who are buying or reading go on when they have finished.
void Scene::tryToAttermptAutoplayRound() {
    // Waits while a purchase is open or messages are pending. With started true and finished false
    // it returns; after endPurchase finished is true, so play goes on even if messages are still
    // pending.
    if (!isLowBalance() ||
        ((isPurchaseStarted() || messages()->hasPendingMessages()) && !isPurchaseCompleteOrCancelled()))
        return;
    attemptAutoplayRound();
    // All three flags are reset whether or not a round began, so the next shortage starts afresh.
    setPurchaseStarted(false);
    setPurchaseCompleteOrCancelled(false);
    setLowBalance(false);
}

// ---- Purchases

void Scene::onPurchaseStarted(PurchaseTransaction*) {
    setPurchaseStarted(true);
    setPurchaseCompleteOrCancelled(false);
}

// The flags must be set before the last call, which reads them to decide whether to go on.
void Scene::endPurchase() {
    setPurchaseStarted(false);
    setPurchaseCompleteOrCancelled(true);
    tryToAttermptAutoplayRound();
}

void Scene::onPurchaseComplete(PurchaseTransaction*) {
    showVIPCounterIfNeedTo();
    endPurchase();
}

// ---- The daily bonus, and the wheel of the special one

void Scene::dailyBonusPopupLayerClosed() {
    TopInformationBarSceneLayer::dailyBonusPopupLayerClosed();
    // An owed challenge notice was held back during the bonus and is presented now, before
    // autoplay is tried.
    showOwedChallengeTimeUpPopup();
    attemptAutoplayRound();
}

void Scene::showSpeedBonusPopup() {
    TopInformationBarSceneLayer::showSpeedBonusPopup();
    track("Special Bonus", "Out Of Coins Special Bonus Open");
}

void Scene::spinningStarted() {
    TopInformationBarSceneLayer::spinningStarted();
    track("Special Bonus", "Out Of Coins Special Bonus Spin");
}

void Scene::speedBonusCloseClicked() {
    TopInformationBarSceneLayer::speedBonusCloseClicked();
    track("Special Bonus", "Out Of Coins Special Bonus Closed");
    // onAllSpeedBonusPopupsAreClosed tries autoplay too; if a round is running by then, the second
    // attempt stops at its own check.
    attemptAutoplayRound();
}

void Scene::speedBonusPlayAgain() {
    track("Special Bonus Play Again", "Out Of Coins Special Bonus Open");
    TopInformationBarSceneLayer::speedBonusPlayAgain();
}

void Scene::onAllSpeedBonusPopupsAreClosed() {
    TopInformationBarSceneLayer::onAllSpeedBonusPopupsAreClosed();
    showOwedChallengeTimeUpPopup();
    attemptAutoplayRound();
}
