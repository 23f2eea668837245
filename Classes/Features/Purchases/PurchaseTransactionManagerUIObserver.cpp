/*
 * Shows the player how a purchase goes and reports it to analytics. The purchase events drive a
 * spinner, popups and two locks. The popups' answers come back here and go on to the transaction
 * manager as setConsumed(), retry() or cancel(). Between granted coins and the closed confirmation
 * the transaction is kept as the completed one, because the active player is updated from it only
 * then. A validation that takes too long leaves a pending popup, which the later outcome removes.
 */
#include "Classes/Features/Purchases/PurchaseTransactionManagerUIObserver.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Features/DynamicPopups/DynamicPopupsController.h"
#include "Classes/Features/OpeningGames/GameZoneLauncher.h"
#include "Classes/Features/PunchProgram/PunchProgramController.h"
#include "Classes/Features/Purchases/PurchaseTransactionManager.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Model/Messages/EventMessage.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Model/Player/CurrentSessionDataService.h"
#include "Classes/Server/Analytics/AppsFlyerTrackerCPP.h"
#include "Classes/Server/Analytics/GATracker.h"
#include "Classes/Server/Analytics/VizidTracker.h"
#include "Classes/Server/PlayerServices.h"
#include "Classes/Utils/Text/TextFields.h"
#include "Engine/Base/Log.h"
#include "Engine/Scheduler/Scheduler.h"

using engine::String;
using Observer = PurchaseTransactionManagerUIObserver;
using Type = InAppPopupLayerType;
using State = TransactionState;

namespace {

PurchaseTransactionManager* purchases() {
    return locator()->getPurchaseTransactionManager();
}

/// The sale that has led to the purchase, or null.
EventMessage* saleOf(const PurchaseTransaction* transaction) {
    // Without a product or a sale as its payload the purchase counts as made outside a sale, and
    // the callers skip their sale tracking.
    const auto* product = transaction->getProduct();
    return product ? engine::cast<EventMessage>(product->getPayload()) : nullptr;
}

long long coinsOf(const PurchaseTransaction* transaction) {
    // The amount shown while a purchase is pending or rejected, taken from the product. What was
    // really granted is in the transaction's getGrantedCoins().
    return transaction->getProduct() ? transaction->getProduct()->getAppPrice() : 0;
}

ZuvPlayer* playerOf(const PurchaseTransaction* transaction) {
    // The player as the transaction's inventory holds him, which may be another user than
    // activePlayer(), or null when there is no inventory.
    return transaction->getGameInventory() ? transaction->getGameInventory()->getZuvPlayer() : nullptr;
}

ZuvPlayer* activePlayer() {
    return locator()->getActivePlayerService()->getActivePlayer();
}

// ---- Analytics

void trackPaymentPage(const char* action, const PurchaseTransaction* transaction) {
    locator()->getGATracker()->trackEvent("Payment Page", action, std::to_string(transaction->getProductId()).c_str());
}

void trackPurchase(const char* name, bool success, const PurchaseTransaction* transaction) {
    locator()->getVizidTracker()->trackPurchaseEvent(name, success, transaction, nullptr);
}

void trackDeposit(const PurchaseTransaction* transaction) {
    const double amount = transaction->getPaidAmount();
    // Counts the active player's deposits as they stand at this call. A count of 1 gives "FTD" and
    // 2 gives "STD"; 0, 3 or no active player gives no name. So a third deposit sends one plain
    // "deposit confirmed", while a second one of 4.99 goes to all three trackers as "STD", with
    // "4.99" as the value of the last event.
    const int deposits = activePlayer() ? activePlayer()->getDepositsCount() : 0;
    const char* name = deposits == 1 ? "FTD" : deposits == 2 ? "STD" : nullptr;
    if (!name)
        return locator()->getAppsFlyerTracker()->trackPurchaseEvent(String::create("deposit confirmed"), amount);
    locator()->getAppsFlyerTracker()->trackNTimeDepositPurchaseEvent(amount, String::create(name));
    trackPurchase(name, true, transaction);
    const auto* sale = saleOf(transaction);
    auto* label = sale && sale->getName() ? sale->getName() : String::create("Payment Page");
    locator()->getGATracker()->trackEvent(name, name, label->getCString(), nullptr,
                                          String::createWithFormat("%.2f", amount));
}

void trackSaleStep(const char* action, const EventMessage* sale) {
    // Reads the sale without a check, so callers must have made sure that there is one.
    locator()->getGATracker()->trackEvent("In App Purchase", action, textOf(sale->getEvent()).c_str());
}

}  // namespace

Observer::PurchaseTransactionManagerUIObserver() : PendingMessagesLocker(false, true), PopupsLocker(false, true) {}

Observer::~PurchaseTransactionManagerUIObserver() = default;

PurchaseTransaction* Observer::getCompletedTransaction() const {
    return completedTransaction;
}

void Observer::setCompletedTransaction(PurchaseTransaction* transaction) {
    completedTransaction = transaction;
}

void Observer::lock(bool locked) {
    // Each base brings its own BaseLockKeeper, so the inner cast names the base whose keeper is
    // meant. Both must change together, or messages or popups would stay held back alone.
    for (BaseLockKeeper* keeper : {static_cast<BaseLockKeeper*>(static_cast<PendingMessagesLocker*>(this)),
                                   static_cast<BaseLockKeeper*>(static_cast<PopupsLocker*>(this))})
        if (locked)
            keeper->acquireLock();
        else
            keeper->releaseLock();
}

// ---- The steps of a purchase

void Observer::onPurchaseStarted(PurchaseTransaction* transaction) {
    trackPaymentPage("Buy Coins Purchas", transaction);
    if (const auto* sale = saleOf(transaction)) {
        locator()->getGATracker()->trackSaleClick(sale);
        trackPurchase("PopupClick", true, transaction);
    }
    spinner.show("Purchase started");
    // Held through failures and retries as well: only onPurchaseCancelled() and
    // onPurchaseComplete() release it. A new way to end a purchase has to release it too.
    lock(true);
}

void Observer::onPurchaseCancelled(PurchaseTransaction* transaction) {
    trackPaymentPage("Buy Coins Close", transaction);
    spinner.hide("Purchase cancelled");
    lock(false);
}

void Observer::onPurchaseComplete(PurchaseTransaction* transaction) {
    trackDeposit(transaction);
    trackPaymentPage("Buy Coins Succeed", transaction);
    if (const auto* sale = saleOf(transaction))
        locator()->getGATracker()->trackSaleSucceed(sale);
    spinner.hide("Purchase complete");
    lock(false);
}

void Observer::onTransactionStateChanged(PurchaseTransaction* transaction) {
    const auto* sale = saleOf(transaction);
    if (!sale)
        return;
    // The cancelled failure is tested before the general one. In the other order a player who
    // closes the store would be counted as "Click Buy" and "Buy Failed" instead of "Window Closed
    // (Click Cancel)".
    const State state = transaction->getState();
    if (state == State::ExternalPurchasing) {
        trackSaleStep("Window Opened", sale);
        trackPurchase("IAPPopupShow", true, transaction);
    } else if (state == State::ExternalPurchaseFailed && transaction->isExternalPurchaseCancelled()) {
        trackSaleStep("Window Closed (Click Cancel)", sale);
        trackPurchase("IAPCancel", false, transaction);
        if (sale->isPaymentPageSale())
            locator()->getRemoteEngineServices()->getDispatchGameEventService()->dispatchGameEventMessage(
                String::create("PaymentPagePurchaseCancel"), false, DELEGATE(this, onPaymentPageCancelDispatched));
    } else if (state == State::ExternalPurchaseFailed || state == State::ExternalPurchaseApproved) {
        const bool isApproved = state == State::ExternalPurchaseApproved;
        // The click is reported only together with its outcome, so an approved purchase sends two
        // sale steps in a row here, and a failed one does as well.
        trackSaleStep("Click Buy", sale);
        trackSaleStep(isApproved ? "Buy Sucsess" : "Buy Failed", sale);
        trackPurchase("IAPPurchaseSuccessful", isApproved, transaction);
    }
}

void Observer::onPaymentPageCancelDispatched(DispatchGameEventResult* result) {
    // Only the first message of the answer becomes a popup; an unsuccessful answer adds none.
    const auto* messages = result->isSuccess() ? result->getMessagesCallback() : nullptr;
    if (auto* message = messages ? messages->at<EventMessage>(0) : nullptr)
        locator()->getControllers()->getDynamicPopupsController()->add(message);
}

void Observer::onCreateCreditsOrderFailed(PurchaseTransaction*) {
    spinner.hide("Create credits order failed");
    locator()->getGUIManager()->presentConnectionIssuesPopup(this);
}

void Observer::onExternalPurchaseTransactionFailed(PurchaseTransaction* transaction) {
    // After any other failure the spinner stays, and a later event of the purchase has to hide it.
    if (transaction->isExternalPurchaseCancelled())
        spinner.hide("External purchase transaction failed");
    if (const auto* sale = saleOf(transaction))
        locator()->getGATracker()->trackSaleFailed(sale, transaction->getErrorCode());
}

void Observer::onValidateCreditsOrderFailed(PurchaseTransaction* transaction) {
    // A timeout may have come before this failure; its pending popup must go before another one
    // tells the result.
    dismissPendingPopup();
    if (transaction->isCancelledInStore())
        return;  // the spinner went when the store closed
    spinner.hide("Validating credits order failed");
    const std::string status = textOf(transaction->getInternalStatusCode());
    if (status == "canceled")
        return;
    // An order still in process gets the pending popup and "canceled" gets none; whatever else the
    // status says ends in the rejected popup.
    if (status == "in_process")
        locator()->getGUIManager()->presentInAppPopupPending(this, coinsOf(transaction));
    else
        locator()->getGUIManager()->presentInAppPopupRejected(this, nullptr, coinsOf(transaction));
}

void Observer::onValidateCreditsOrderTimeout(PurchaseTransaction* transaction) {
    spinner.hide("Validating credits order times out");
    // The popup is remembered because the validation may still be answered: both its success and
    // its failure call dismissPendingPopup() first.
    setPendingPopup(locator()->getGUIManager()->presentInAppPopupPending(this, coinsOf(transaction)));
}

void Observer::dismissPendingPopup() {
    // The local strong reference keeps the popup alive until its dismissal is over.
    if (const StrongPointer<BasePopupLayer> popup = getPendingPopup())
        locator()->getGUIManager()->dismissPopupLayer(popup);
    setPendingPopup(nullptr);
}

// ---- The coins are granted

void Observer::onPurchaseValidationComplete(PurchaseTransaction* transaction) {
    constexpr double unseenSeconds = 0.5;
    dismissPendingPopup();
    spinner.hide("Purchase validation complete");
    const auto* player = playerOf(transaction);
    const auto* current = activePlayer();
    // Takes both players to tell. If either is missing, the purchase is treated as the current
    // user's and gets its confirmation.
    const bool isOthers = player && current && !player->isEqual(current);
    if (isOthers)
        engine::log("IAP skip player from different user: %d, current user: %d", static_cast<int>(player->getUserId()),
                    static_cast<int>(current->getUserId()));
    // Two kinds of purchase get no confirmation popup: another user's, and the
    // "RouletteMultiplier". No popup can report them as seen, so consumeUnseenProduct() does it
    // after half a second. By then the completed transaction, set further down, is in place; a
    // direct call here would come too early to update the player from it.
    const auto* product = purchases()->getActive();
    if (isOthers || (product && textOf(product->getName()) == "RouletteMultiplier"))
        engine::Director::sharedDirector()->getScheduler()->scheduleSelectorOnce(&Observer::consumeUnseenProduct, this,
                                                                                 unseenSeconds, false);
    else
        locator()->getGUIManager()->presentPurchaseConfirmation(transaction, this);
    engine::log("IAP before player update: %f", current ? current->getCredits() : 0);
    if (player && !isOthers) {
        // Only remembered for now. The active player keeps his old values until
        // updateActivePlayer(), which is why showStatusUpgrade() can still compare the old status
        // with the new. Another user's transaction never gets here, so it can't overwrite the
        // current player.
        setCompletedTransaction(transaction);
        showStatusUpgrade(transaction);
    }
    engine::log("IAP after player update: %f", current ? current->getCredits() : 0);
    engine::log("IAP coins amount: %lld", transaction->getGrantedCoins());
}

void Observer::showStatusUpgrade(const PurchaseTransaction* transaction) const {
    // Needs a transaction with a player. Only a rise counts: from status 2 to 3 the popup comes,
    // from 3 to 3 nothing happens.
    const int status = playerOf(transaction)->getLoyaltyStatusId();
    if (!activePlayer() || status <= activePlayer()->getLoyaltyStatusId())
        return;
    const auto* sale = saleOf(transaction);
    if (!sale || !sale->hasAfterPurchase()) {
        locator()->getGUIManager()->presentStatusUpgradePopupLayer(status, nullptr);
        return;
    }
    // What the sale brings after a purchase comes first.
    auto* message = EventMessage::create();
    // Instead of opening the popup now, this queues a message that stands for it among the pending
    // ones.
    message->setStatusLevel(status);
    message->setName(String::create("ShowStatusLevelPopup"));
    message->setData(EventMessageData::create());
    message->getData()->setType(String::create("Test"));
    locator()->getControllers()->getDynamicPopupsController()->getPendingMessages()->addObject(message);
}

void Observer::consumeActiveProduct() {
    // Asks for the active product at the time of the call, since setConsumed() ignores a product
    // that isn't the active one.
    purchases()->setConsumed(purchases()->getActive());
}

void Observer::consumeUnseenProduct(float) {
    consumeActiveProduct();
    updateActivePlayer();  // no popup will do it
}

void Observer::updateActivePlayer() {
    // Empties the field before the update, so each completed transaction updates the player once
    // and a second call does nothing. The local reference keeps the transaction alive meanwhile.
    const StrongPointer<PurchaseTransaction> completed = std::exchange(completedTransaction, nullptr);
    if (completed)
        locator()->getActivePlayerService()->updateActivePlayer(playerOf(completed), false);
}

// ---- What the player does

void Observer::onCancel(Type type) {
    // Closing the congratulations means that the player has seen his coins; closing the rejection
    // gives the purchase up. Other popup types leave the purchase as it is.
    if (type == Type::Congratulations || type == Type::CongratulationsMultiplier)
        consumeActiveProduct();
    else if (type == Type::Rejected)
        purchases()->cancel();
}

void Observer::onRetry(Type) {
    // Shown before the retry, because the repeated step could fail at once and hide the spinner
    // within the call. Showing it afterwards would then leave it on the screen.
    spinner.show("PurchaseTransactionManager will retry");
    if (!purchases()->retry())
        spinner.hide("PurchaseTransactionManager has nothing to retry");
}

void Observer::onBack(Type type) {
    // Unlike onCancel(), going back from a rejected purchase doesn't cancel it.
    if (type == Type::Congratulations || type == Type::CongratulationsMultiplier)
        consumeActiveProduct();
}

void Observer::onCancel() {
    purchases()->cancel();
}

void Observer::onRetry() {
    onRetry(Type::None);
}

void Observer::purchaseConfirmationPopupLayerPlayClicked(PurchaseConfirmationPopupLayer* popup) {
    // Play and close have the same effect.
    purchaseConfirmationPopupLayerCloseClicked(popup);
}

/// No round follows by itself.
static bool isPlayerFree() {
    // Without a running game there is no round to wait for, but a special bonus still keeps the
    // player busy.
    const auto* gameplay = locator()->getControllers()->getGameZoneLauncher()->findGameplayEngine();
    const bool playsOn =
        gameplay && (gameplay->shouldStartDueToAutoPlayRounds() || gameplay->shouldNextRoundBeAnyKindOfFreeRound());
    return !playsOn && !locator()->getCurrentSessionDataService()->isOnSpecialBonus();
}

void Observer::purchaseConfirmationPopupLayerCloseClicked(PurchaseConfirmationPopupLayer*) {
    // Has to come before updateActivePlayer(), which clears the completed transaction that is
    // reported here.
    trackPurchase("PurchaseGrantedPopupClosed", true, completedTransaction);
    consumeActiveProduct();
    updateActivePlayer();
    auto* punches = locator()->getControllers()->getPunchProgramController();
    const auto* program = punches->getPunchProgram();
    punches->updateState();  // what he has bought may have brought punches
    // The popup opens only with an active punch card and something pending, and not over a game
    // that plays on by itself, such as auto play or free rounds.
    if (program && program->getActivePunchCard() && isPlayerFree() && punches->hasPendingPopups())
        punches->showPunchProgramPopup();
}
