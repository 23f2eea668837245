/*
 * Carries each server message from arrival through picture caching and waiting to the moment its
 * popup has closed. `add` filters a message and hands it to the caching queue, whose callback
 * sorts it into the lists shared through the base class. `checkForNextMessage` then picks one and
 * gives it to the subclass to show; `dismiss` clears it and asks for the next. Timers, the pending
 * lock and the return to the lobby lead to the same check. `init` has to run before all of this,
 * as it sets the caching queue and the lock that the other methods use unchecked.
 */
#include "Classes/Features/DynamicPopups/EventMessageQueue.h"

#include <climits>

#include "Classes/App/IocContainer.h"
#include "Classes/Features/Challenges/ChallengeModel.h"
#include "Classes/Features/DynamicPopups/DynamicBannersController.h"
#include "Classes/Features/DynamicPopups/DynamicVisualsCachingHeap.h"
#include "Classes/Features/DynamicPopups/EventMessageExpirationController.h"
#include "Classes/Features/DynamicPopups/EventMessageRules.h"
#include "Classes/Features/PunchProgram/PunchProgramController.h"
#include "Classes/Features/Purchases/PurchaseTransactionManager.h"
#include "Classes/GUI/Popups/BasePopupLayer.h"
#include "Classes/GUI/Scenes/BaseSceneLayer.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Model/Messages/DynamicAdService.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Server/Analytics/GATracker.h"
#include "Classes/Server/LobbyEngine.h"
#include "Classes/Server/PlayerServices.h"
#include "Classes/Server/Social/SocialService.h"
#include "Classes/Utils/Configuration/BuildSwitches.h"
#include "Classes/Utils/Configuration/SettingsManager.h"
#include "Classes/Utils/Objects/SortUtils.h"
#include "Classes/Utils/Text/TextFields.h"
#include "Engine/Base/Log.h"
#include "Engine/Base/Values.h"

using engine::Array;
using engine::log;
using engine::String;

/// The messages as the list stands now; they live on while it changes.
static std::vector<StrongPointer<EventMessage>> snapshot(const Array* list) {
    const auto messages = list->all<EventMessage>();
    return {messages.begin(), messages.end()};
}

EventMessageQueue::EventMessageQueue() = default;
EventMessageQueue::~EventMessageQueue() = default;

bool EventMessageQueue::init() {
    setCachingQueue(locator()->getDynamicVisualsCachingServiceFactory()->create());
    getCachingQueue()->setOverwritingOldContentEnabled(true);
    getCachingQueue()->setDelegate(this);
    // The lock calls back into `checkForNextMessage`, so messages held up by a token move on
    // without anyone polling.
    pendingLock = MultiLock::create(DELEGATE(this, onLockDied));
    locator()->getEventMessagesRelay()->addListener(this);
    return true;
}

// ---- Arrival

/// A message that is bound to one moment comes again with each such moment.
static bool isPlain(const EventMessage* message) {
    // A challenge ID below 0 stands for no challenge. Only plain messages are turned away as
    // duplicates by `isWanted`; the others may arrive repeatedly.
    return !EventMessageQueue::isPostRoundMessage(message) && !EventMessageQueue::isOnRoundMessage(message) &&
           !EventMessageQueue::isLevelUpMessage(message) && !message->isDynamicAd() &&
           Challenges::Utils::getChallengeID(message->getData()) < 0;
}

static void showRateUs(const EventMessage* message) {
    if (!SettingsManager::isRateUsPopupAllowed())
        return;
    locator()->getGATracker()->trackSaleOpen(message);
    locator()->getSocialService()->showRateUsPopup(message->getName());
}

/// Whether the message has its own place, outside of the queue.
bool EventMessageQueue::takesCareOfItself(EventMessage* message) {
    const auto* data = message->getData();
    auto* punchProgram = locator()->getControllers()->getPunchProgramController();
    // The cases exclude each other, and the first that fits takes the message. It counts as
    // handled even if nothing appears, for instance when the rating popup isn't allowed or there
    // is no top screen; `add` then stops.
    if (data && data->isNativeRateUs()) {
        showRateUs(message);
    } else if (data && textOf(data->getType()) == "BackToLobbyPopup") {
        if (auto* screen = locator()->getGUIManager()->getTopSceneLayer())
            screen->showBackToLobbyPopup();
    } else if (message->isPunchProgramProgressReminders()) {
        punchProgram->setProgessRemindersMessage(message);
    } else if (message->isPunchProgramStandardPeriodExpirationReminder()) {
        punchProgram->setStandardPeriodExpirationReminderMessage(message);
    } else {
        return false;
    }
    return true;
}

bool EventMessageQueue::isWanted(EventMessage* message) const {
    // The duplicate check comes first and concerns plain messages only. The per-login rule is part
    // of the policy check, so it holds even without a policy.
    return !(isPlain(message) && contain(message)) && !isIgnoringMessageConfirmedByPolicy(message) && validate(message);
}

/// Answers that were under way bring a distribution again whose popup is open, or that the player has taken.
bool EventMessageQueue::isDistributed(const EventMessage* message) const {
    const auto keyOf = [](const EventMessage* one) {
        return textOf(one && one->getData() ? one->getData()->getDistributionKey() : nullptr);
    };
    const std::string key = keyOf(message);
    // An empty key never counts as distributed. Without this test, a message without a key would
    // equal the empty key of a missing current message and be refused whenever nothing is shown.
    return !key.empty() &&
           (key == keyOf(getCurrentMessage()) || locator()->getLobbyEngine()->getRewardClaims()->isTaken(key));
}

void EventMessageQueue::add(EventMessage* given) {
    // Keeps the message alive through the calls below, whatever the caller does with its own
    // reference.
    const StrongPointer<EventMessage> message = given;
    if (DISABLE_DYNAMIC_POPUPS || !message || takesCareOfItself(message))
        return;
    auto* ads = locator()->getDynamicAdService();
    // The advertisement is only registered here; it still goes through the queue like other
    // messages.
    if (message->isFloatingIconAd() && !ads->isActive())
        ads->setFloatingIconMessage(message);
    if (message->isSpecialBonusExtraSpin())
        ads->setSpecialBonusExtraSpinMessage(message);
    if (message->isBonusDistribution()) {
        // Distributions skip `isWanted` and the expiration check. They are pending at once, before
        // their pictures have come, so duplicates are looked for by name among the pending ones
        // and by key among those shown or taken.
        if (containInPendingByName(message) || isDistributed(message))
            return;
        getPendingMessages()->addObject(message);
    } else {
        if (!isWanted(message))
            return;
        // The expiration has to be brought up to date before `isExpired` is asked, or an old state
        // would decide.
        locator()->getControllers()->getEventMessageExpirationController()->updateExpiration(message);
        if (message->isExpired() || (message->getData()->isDynamicRateUs() && !SettingsManager::isRateUsPopupAllowed()))
            return;
        // The first popup comes sooner when its pictures have the whole line.
        if (auto* heap = engine::cast<DynamicVisualsCachingHeap>(getCachingQueue()); heap && !parallelCachingUnlocked)
            heap->setParallelCachingMessagesNumber(1);
    }
    // The message must be in `Messages` before caching starts, because `onMessageHasBeenCached`
    // looks it up there and does nothing for one it can't find.
    addOnce(getMessages(), message);
    getCachingQueue()->cache(message);
}

/// Which of two messages comes first: sales of coins come last, messages that pop up before silent ones, then the
/// smaller priority number.
static int compareForDisplay(const EventMessage* one, const EventMessage* other) {
    // This rule outweighs priority: a payment page sale with priority 1 still comes after another
    // message with priority 5.
    if (one->isPaymentPageSale() != other->isPaymentPageSale())
        return one->isPaymentPageSale() ? 1 : -1;
    const auto isSilent = [](const EventMessage* message) { return message->getData()->getIsSilent(); };
    if (one->isLoud() && other->getData() && isSilent(other))
        return -1;
    if (one->getData() && isSilent(one) && other->isLoud())
        return 1;
    // Gives -1, 0 or 1 without subtracting the priorities, which could overflow. With 3 and 7 it
    // is 0 - 1 = -1, so the message with 3 comes first.
    return (one->getPriority() > other->getPriority()) - (one->getPriority() < other->getPriority());
}

void EventMessageQueue::addMessages(const Array* messages) {
    // Works on a new array, so neither the filtering nor the sorting touches the caller's list.
    // Null gives an empty one.
    auto* valid = validate(messages);
    locator()->getControllers()->getEventMessageExpirationController()->updateExpiration(valid);
    // Sorting before `add` settles the order in `Messages` and the order in which pictures are
    // requested.
    SortUtils::sort<EventMessage>(valid, compareForDisplay);
    for (auto* message : valid->all<EventMessage>())
        add(message);
}

Array* EventMessageQueue::validate(const Array* messages) const {
    auto* valid = Array::create();
    if (messages)
        for (auto* message : messages->all<EventMessage>())
            if (validate(message))
                valid->addObject(message);
    return valid;
}

bool EventMessageQueue::validate(const EventMessage* message) const {
    return EventMessageRules::isForThisPlayer(message);
}

void EventMessageQueue::sendGameEvent(const char* name) {
    const String event(name);
    locator()->getRemoteEngineServices()->getDispatchGameEventService()->dispatchGameEventMessage(
        &event, false, DELEGATE(this, onDispatchGameEventReceived));
}

void EventMessageQueue::onDispatchGameEventReceived(DispatchGameEventResult* result) {
    // The flag is looked at when the answer arrives, so setting it also stops answers to events
    // that were sent earlier.
    if (!result || isIgnoreAddingMessages() || !result->isSuccess() || !result->getMessagesCallback())
        return;
    auto* message = result->getMessagesCallback()->at<EventMessage>(0);
    // The known message is removed first; otherwise `isWanted` would refuse a plain newcomer as a
    // duplicate, and closing the payment page again would bring nothing.
    if (isPaymentPageCloseMessage(message) && contain(message))
        cleanupMessage(searchMessageWithName(message->getName()));
    if (isPaymentPageCloseMessage(message) || isTopSaleExpiredMessage(message))
        add(message);
}

// ---- The pictures have come

void EventMessageQueue::onMessageHasBeenCached(EventMessage* message) {
    // The first finished message ends the one-at-a-time caching that `add` set up. The flag stays
    // set, so later arrivals don't narrow it again.
    if (!parallelCachingUnlocked) {
        parallelCachingUnlocked = true;
        if (auto* heap = engine::cast<DynamicVisualsCachingHeap>(getCachingQueue()))
            heap->setParallelCachingMessagesNumber(INT_MAX);
    }
    // A repeated report is ignored, except for interstitials, which may be cached anew and have to
    // be processed each time.
    if (message->getCached() && !message->isInterstitial())
        return;
    message->setCached(true);
    const auto all = snapshot(getMessages());
    const auto first = std::find(all.begin(), all.end(), message);
    // Starts at the message that has come and goes on to the end of the list. With A, B, C and
    // news of B, A isn't looked at, B is processed even if it is in `CachedMessages` already, and
    // C only if it is marked as cached but isn't in that list yet. Pending and displayed messages
    // are passed over, so none is queued twice.
    for (auto next = first; next != all.end(); ++next) {
        const bool isDone = next != first && getCachedMessages()->containsObject(*next);
        if ((*next)->getCached() && !isDone && !getPendingMessages()->containsObject(*next) && !isDisplayed(*next))
            processCachedMessage(*next);
    }
}

void EventMessageQueue::processCachedMessage(EventMessage* message) {
    const auto* data = message->getData();
    const bool waitsForLobby = data && data->getEffectiveBindBackToLobby();
    const bool isAd = message->isInterstitial() && !message->hasPopupVisual();
    const bool isLate = message->getShouldBeDisplayedDueToPaymentPageRecache();  // the player asked for it
    // An advertisement without a popup is pending unless it waits for the lobby. A popup is
    // pending if it isn't silent, even when bound to the lobby, as `nextPendingMessage` holds it
    // back there. A silent popup bound to the lobby goes to `BackToLobbyMessages`; a silent one
    // without that bond is only cached, unless the player asked for it.
    if (isAd ? !waitsForLobby : message->hasPopupVisual() && (isLate || (data && !data->getIsSilent())))
        getPendingMessages()->addObject(message);
    else if (waitsForLobby && (isAd || message->hasPopupVisual()))
        addOnce(getBackToLobbyMessages(), message);
    addOnce(getCachedMessages(), message);
    if (message->isPerLogin())
        addOnce(getPerLoginMessages(), message);
    // Observing starts before the timer does, so the queue hears of its end and of retriggers.
    message->addObsever(this);
    message->startTickTimer();
    notifyMessageCached(message);
    // A message whose pictures were fetched again just for a banner mustn't pop up, so it leaves
    // the pending list and no next message is looked for.
    if (message->getShouldBeIgnoredDueToBannerRecache())
        getPendingMessages()->removeObject(message);
    else
        checkForNextMessage();
    // Both marks hold for one caching only; left set, they would also steer the next one.
    message->setShouldBeIgnoredDueToBannerRecache(false);
    message->setShouldBeDisplayedDueToPaymentPageRecache(false);
}

void EventMessageQueue::onMessageFailedToCache(EventMessage* message) {
    getMessages()->removeObject(message);
}

void EventMessageQueue::onLoudMessagesProcessingCompleted() {
    notifyLoudMessagesCached();
}

void EventMessageQueue::onProcessingCompleted() {
    notifyAllMessagesCached();
    onAllPicturesCached();
    loudCachingSpinner.hide("DynamicPopupsController is waiting for next message");
}

// ---- The queue

EventMessage* EventMessageQueue::checkForNextMessage() {
    // Expired messages go first so that none of them is picked, and the sorting puts messages
    // appended since the last check in their place.
    cleanupExpiredMessages();
    SortUtils::sort<EventMessage>(getPendingMessages(), compareForDisplay);
    const bool mayCome = isEnabledPendingMessages() && hasPendingMessages();
    // Held strongly because showing the message may take it out of the lists, and it is still
    // returned afterwards.
    const StrongPointer<EventMessage> next = nextPendingMessage();
    if (!next)
        return nullptr;
    if (!isDisplayed() && mayCome && isShowNextPendingMessageConfirmedByPolicy(next)) {
        showMessageWithReason(next, EventMessageShowReason::Default, getRetriggeredMessages()->containsObject(next));
        loudCachingSpinner.hide("No more messages");
        return next;
    }
    if (!isBlockUIForLoudMessagedCachingCompletionConfirmedByPolicy())
        return nullptr;
    // The spinner stands only while a loud message is being cached and no popup is open.
    if (!hasLoudCachingMessages())
        loudCachingSpinner.hide("No more waiting for loud caching message");
    else if (!isDisplayed())
        loudCachingSpinner.show("Waiting for loud caching message");
    return nullptr;
}

EventMessage* EventMessageQueue::nextPendingMessage() const {
    const bool isOnLobby = locator()->getGUIManager()->isOnLobby();
    auto* policy = getDynamicPopupsVisualPolicy();
    return findMessage(getPendingMessages(), [&](EventMessage* message) {
        const bool waitsForLobby = message->getData() && message->getData()->getEffectiveBindBackToLobby();
        // Expiry counts only for messages in `CachedMessages`. A distribution that is pending from
        // its arrival isn't held back by it.
        const bool isOver = message->isExpired() && getCachedMessages()->containsObject(message);
        return !isOver && (isOnLobby || !waitsForLobby) && (!policy || policy->shouldMessageBeShown(message));
    });
}

bool EventMessageQueue::hasPendingMessages() const {
    auto* policy = getDynamicPopupsVisualPolicy();
    // With a policy this is wider than `nextPendingMessage`: away from the lobby, a message bound
    // to it counts as waiting although it can't come now. Without a policy both answer alike.
    return (policy &&
            findMessage(getPendingMessages(), [&](auto* one) { return policy->shouldMessageBeShown(one); })) ||
           nextPendingMessage();
}

bool EventMessageQueue::isBlockUIForLoudMessagedCachingCompletionConfirmedByPolicy() const {
    auto* policy = getDynamicPopupsVisualPolicy();
    return !policy || policy->shouldBlockUIForLoudMessagedCachingCompletion();
}

bool EventMessageQueue::isShowNextPendingMessageConfirmedByPolicy(EventMessage* message) const {
    auto* policy = getDynamicPopupsVisualPolicy();
    return !policy || policy->shouldShowNextPendingMessage(message);
}

bool EventMessageQueue::isIgnoringMessageConfirmedByPolicy(EventMessage* message) const {
    auto* policy = getDynamicPopupsVisualPolicy();
    return (policy && policy->shouldMessageBeIgnored(message)) || isIgnoringDueToPerLoginRule(message);
}

bool EventMessageQueue::isIgnoringDueToPerLoginRule(const EventMessage* message) const {
    // Names are compared, but the message itself is left out, so one already on the list isn't
    // blocked by its own entry.
    return message && message->isPerLogin() && findMessage(getPerLoginMessages(), [&](auto* shown) {
               return shown != message && hasSameName(message, shown);
           });
}

// ---- The end of messages

BasePopupLayer* EventMessageQueue::getCurrentPopup() const {
    return currentPopup;
}

void EventMessageQueue::setCurrentPopup(BasePopupLayer* popup) {
    currentPopup = popup;
}

void EventMessageQueue::dismiss(EventMessage* given, bool checkNext) {
    // Makes a second call for the same message harmless; `dismissCurrentPopup` counts on that if
    // closing the layer has already led here.
    if (!isDisplayed(given))
        return;
    // Clearing the current message below may release the last other reference, while tracking
    // still needs it.
    const StrongPointer<EventMessage> message = given;
    notifyMessageDismissed(given);
    // The reason is read before it is reset, since it decides further down whether the payment
    // page was closed.
    const auto reason = static_cast<EventMessageShowReason>(message->getShowReason());
    message->resetShowReason();
    setCurrentMessage(nullptr);
    locator()->getGATracker()->trackSaleClose(message);
    setCurrentPopup(nullptr);
    // Leaving the payment page in the middle of a purchase sends no event. Otherwise the answer
    // comes to `onDispatchGameEventReceived` and may add a message.
    if (reason == EventMessageShowReason::PaymentPage && !locator()->getPurchaseTransactionManager()->isBusy())
        sendGameEvent("PaymentPageClose");
    goOn(checkNext);
}

void EventMessageQueue::goOn(bool checkNext) {
    if (checkNext && isEnabledPendingMessages())
        checkForNextMessage();
    // If the check has just shown a message, nothing is reported. Messages held back by the lock
    // or the lobby don't prevent the report; it only says that none is shown and no loud one is
    // being cached.
    if (!isDisplayed() && !hasLoudCachingMessages())
        notifyAllPendingMessagesDisplayed();
}

void EventMessageQueue::drop(const EventMessage* message) {
    // The message stays in `CachedMessages`, so it can still be found and shown for another
    // reason.
    getPendingMessages()->removeObject(message);
    getRetriggeredMessages()->removeObject(message);
}

void EventMessageQueue::dismissCurrentPopup(EventMessage* given, bool) {
    if (!isDisplayed(given))
        return;
    const StrongPointer<EventMessage> message = given;
    // Both are held because closing the layer may release them before `dismiss` runs.
    const StrongPointer<BasePopupLayer> popup = getCurrentPopup();
    locator()->getGUIManager()->dismissPopupLayer(popup);
    dismiss(message);
}

void EventMessageQueue::onMessageWillBeCleanedUp(const EventMessage* message) {
    static constexpr int topSaleFamily = 1;
    // Messages cancelled by `cancelAllMessages` have their timer set to 0 and so send no event
    // here.
    if (message && message->getFamily() == topSaleFamily && message->getHasTimer() != 0)
        sendGameEvent("TopSaleExpired");
}

void EventMessageQueue::cleanupExpiredMessages() {
    auto* expired = Array::create();
    // Expired messages are collected first, as removing them inside the loop would change the list
    // being walked.
    for (auto* message : getCachedMessages()->all<EventMessage>())
        if (message->isExpired())
            expired->addObject(message);
    if (expired->isEmpty())
        return;
    // This is done once per expiry: after the removal below, a later pass no longer finds the
    // message in `CachedMessages`.
    for (const auto* message : expired->all<EventMessage>())
        onMessageWillBeCleanedUp(message);
    for (auto* list : {getCachedMessages(), getPendingMessages(), getRetriggeredMessages()})
        list->removeObjectsInArray(expired);
    locator()->getControllers()->getDynamicBannersController()->remove(expired);
}

void EventMessageQueue::cleanupMessage(EventMessage* message) {
    if (!message)
        return;
    auto* gone = Array::create({message});
    // Unlike the cleanup of expired messages, this doesn't call `onMessageWillBeCleanedUp`, so no
    // event goes to the server. The message also stays in `Messages`.
    for (auto* list : {getCachedMessages(), getPendingMessages(), getRetriggeredMessages()})
        list->removeObject(message);
    locator()->getControllers()->getDynamicBannersController()->remove(gone);
}

bool EventMessageQueue::validateCachedResourcesForMessage(EventMessage* given) {
    const StrongPointer<EventMessage> message = given;
    // The null test comes first, so the caching queue is never asked about null; a message whose
    // pictures are there gives true.
    if (!message || getCachingQueue()->validateCachedResourcesForMessage(message))
        return message != nullptr;
    for (auto* list : {getCachedMessages(), getMessages(), getPendingMessages()})
        list->removeObject(message);
    locator()->getControllers()->getDynamicBannersController()->remove(message);
    // Without this reset, `onMessageHasBeenCached` would take the next arrival of the pictures for
    // a repeated report and ignore it.
    message->setCached(false);
    return false;
}

void EventMessageQueue::clearAllMessages() {
    // `Messages` and `PerLoginMessages` are kept, so the once-per-login rule outlasts the
    // clearing.
    for (auto* list : {getRetriggeredMessages(), getPendingMessages(), getDisplayedMessages(), getCachedMessages(),
                       getBackToLobbyMessages()})
        list->removeAllObjects();
    // A message with an open popup stays current so that `dismiss` still works when it closes. One
    // without a popup would have nothing to end it and would block the queue.
    if (isDisplayed() && !getCurrentPopup())
        setCurrentMessage(nullptr);
}

void EventMessageQueue::cancelAllMessages() {
    for (const auto* list : {getMessages(), getRetriggeredMessages(), getPendingMessages(), getDisplayedMessages(),
                             getCachedMessages(), getBackToLobbyMessages()})
        for (auto* message : list->all<EventMessage>()) {
            message->setSecondsLeftToExpiration(0);
            message->setHasTimer(0);
            message->setDuration(0);
            log("Cancelled eventMessage \"%s\"", textOf(message->getName()).c_str());
        }
}

// ---- Time

void EventMessageQueue::onTimerRetriggered(EventMessage* message) {
    // The message on the screen isn't queued again behind itself.
    if (isDisplayed(message))
        return;
    // This entry makes `checkForNextMessage` pass the message on as retriggered, so it has to be
    // made before the check.
    addOnce(getRetriggeredMessages(), message);
    addOnce(getPendingMessages(), message);
    checkForNextMessage();
}

void EventMessageQueue::tickCachedMessageTimers(long long seconds) {
    // Limits the value before narrowing it: with a 32-bit int, 3000000000 seconds become
    // 2147483647 instead of wrapping round.
    const int passed = static_cast<int>(std::min<long long>(seconds, INT_MAX));
    // Walks a copy because a timer that ends calls `cleanupExpiredMessages`, which removes
    // messages from `CachedMessages`.
    for (const auto& message : snapshot(getCachedMessages()))
        message->timerSecondsPassed(passed);
}

void EventMessageQueue::tickCachedMessageTimers(engine::Object* seconds) {
    if (const auto* number = engine::cast<engine::Integer>(seconds))
        tickCachedMessageTimers(number->getValue());
}

void EventMessageQueue::activateMessage(EventMessage* message) {
    if (!message)
        return;
    message->activateOnDemandTimer();
    notifyMessageActivate(message);
}

// ---- Messages that wait for the lobby

void EventMessageQueue::updateBackToLobbyMessages() {
    // The loop removes messages from the pending list, so it walks a copy.
    for (const auto& message : snapshot(getPendingMessages())) {
        auto* data = message->getData();
        // `BindBackToLobby` is the lasting setting, the effective one the present state.
        // `activateBackToLobbyMessages` clears only the latter, so a message still pending at the
        // next game launch is bound again.
        if (!data || !data->getBindBackToLobby())
            continue;
        data->setEffectiveBindBackToLobby(true);
        addOnce(getBackToLobbyMessages(), message);
        getPendingMessages()->removeObject(message);
    }
}

void EventMessageQueue::markPopupsForBackToLobby() {
    // A welcome without the lasting setting isn't moved by the update below; it stays pending, and
    // `nextPendingMessage` holds it until the player is in the lobby.
    for (const auto* message : getPendingMessages()->all<EventMessage>())
        if (message->isChallangeWelcomeMessage())
            message->getData()->setEffectiveBindBackToLobby(true);
    updateBackToLobbyMessages();
}

void EventMessageQueue::activateBackToLobbyMessages() {
    const auto waiting = snapshot(getBackToLobbyMessages());
    const auto isAd = [](const EventMessage* message) { return message->isInterstitial(); };
    const auto firstAd = std::find_if(waiting.begin(), waiting.end(), isAd);
    // Two passes, advertisements first. From popup P, advertisement A, popup Q and advertisement
    // B, the pending list gets A, P, Q, while B goes on waiting. The check at the end sorts the
    // list once more.
    for (const bool ads : {true, false})
        for (auto message = waiting.begin(); message != waiting.end(); ++message) {
            if (isAd(*message) != ads || (ads && message != firstAd))
                continue;
            getBackToLobbyMessages()->removeObject(*message);
            addOnce(getPendingMessages(), *message);
        }
    // Covers all pending messages, not only those just moved, so welcomes bound by
    // `markPopupsForBackToLobby` are released too.
    for (const auto* message : getPendingMessages()->all<EventMessage>())
        if (auto* data = message->getData()) {
            data->setEffectiveBindBackToLobby(false);
            // A message that was silent while it waited is now to pop up, and `compareForDisplay`
            // would otherwise put it behind loud ones.
            data->setIsSilent(false);
        }
    checkForNextMessage();
}
