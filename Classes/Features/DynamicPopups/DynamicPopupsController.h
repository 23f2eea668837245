#pragma once

#include "Classes/Features/DynamicPopups/DynamicPopupProductSelectionStrategy.h"
#include "Classes/Features/DynamicPopups/DynamicPopupsVisualPolicy.h"
#include "Classes/Features/DynamicPopups/DynamicVisualsCachingService.h"
#include "Classes/Features/DynamicPopups/EventMessagesRelay.h"
#include "Classes/Features/Purchases/PurchaseTransactionObserver.h"
#include "Classes/Lobby/OpeningGames/GameZoneLauncherObserver.h"
#include "Classes/Model/Messages/EventMessage.h"
#include "Classes/Utils/Objects/MultiLock.h"

class BasePopupLayer;
class DispatchGameEventResult;
class PlayDynamicLotteryResult;

/// What brings a message to the screen.
enum class EventMessageShowReason {
    Default = 0,
    PaymentPage = 1,
    OutOfCoins = 2,
    LobbyBanner = 3,
    CampaignCounter = 4,
    GameCounter = 5,
};

class DynamicPopupObserver {
public:
    virtual ~DynamicPopupObserver() = default;
    virtual void onAllMessagesCached() {}
    virtual void onLoudMessagesCached() {}
    virtual void onMessageCached(EventMessage*) {}
    virtual void onMessageDisplayed(EventMessage*) {}
    virtual void onMessageDismissed(EventMessage*) {}
    virtual void onAllPendingMessagesDisplayed() {}
    /// The time of a message that waited for the player has begun.
    virtual void onMessageActivated(EventMessage*) {}
};

/// Hears of advertisements that cover the whole screen.
class DynamicPopupsAdListener {
public:
    virtual ~DynamicPopupsAdListener() = default;
    virtual void onAdStarted(EventMessage*) {}
    virtual void onAdCompleted(EventMessage*) {}
};

/// Owns the server's event messages: has their pictures brought to the device, then shows them one after the other,
/// when nothing holds them back.
///
/// A message is one of `Messages` from its arrival on, and one of `CachedMessages` once it can be shown. Those that
/// come by themselves are `PendingMessages` then, or `BackToLobbyMessages` until the player is in the lobby again.
class DynamicPopupsController : public engine::Object,
                                public EventMessageObserver,
                                public DynamicVisualsCachingServiceDelegate,
                                public GameZoneLauncherObserver,
                                public PurchaseTransactionObserver,
                                public EventMessagesRelayListener {
public:
    using Array = engine::Array;
    using String = engine::String;
    using Observer = DynamicPopupObserver;
    using Command = void (DynamicPopupsController::*)();

    DynamicPopupsController();
    ~DynamicPopupsController() override;
    bool init();

    void addObsever(DynamicPopupObserver* observer) { observers.add(observer); }
    void removeObsever(DynamicPopupObserver* observer) { observers.remove(observer); }
    void addAdListener(DynamicPopupsAdListener* listener) { adListeners.add(listener); }
    void removeAdListener(DynamicPopupsAdListener* listener) { adListeners.remove(listener); }

    void notifyAllMessagesCached() { observers.notify(&Observer::onAllMessagesCached); }
    void notifyLoudMessagesCached() { observers.notify(&Observer::onLoudMessagesCached); }
    void notifyMessageCached(EventMessage* message) { observers.notify(&Observer::onMessageCached, message); }
    void notifyMessageDisplayed(EventMessage* message) { observers.notify(&Observer::onMessageDisplayed, message); }
    void notifyMessageDismissed(EventMessage* message) { observers.notify(&Observer::onMessageDismissed, message); }
    void notifyAllPendingMessagesDisplayed() { observers.notify(&Observer::onAllPendingMessagesDisplayed); }
    void notifyMessageActivate(EventMessage* message) { observers.notify(&Observer::onMessageActivated, message); }
    void notifyListenersAdStarted(EventMessage* message) {
        adListeners.notify(&DynamicPopupsAdListener::onAdStarted, message);
    }
    void notifyListenersAdCompleted(EventMessage* message) {
        adListeners.notify(&DynamicPopupsAdListener::onAdCompleted, message);
    }

    // ---- Arrival

    /// Takes a new message, unless it isn't for this player or is known already.
    void add(EventMessage* message);
    /// In the order in which they will be shown.
    void addMessages(const Array* messages);
    bool validate(const EventMessage* message) const;
    /// The valid ones.
    Array* validate(const Array* messages) const;
    /// Whether the message, or one for the same look of its challenge, can be shown.
    bool contain(const EventMessage* message) const;
    bool containInPendingByName(const EventMessage* message) const;
    static bool isPostRoundMessage(const EventMessage* message) { return isEvent(message, "PostRound"); }
    static bool isOnRoundMessage(const EventMessage* message) { return isEvent(message, "OnRound"); }
    static bool isLevelUpMessage(const EventMessage* message) { return isEvent(message, "LevelUp"); }
    static bool isTopSaleExpiredMessage(const EventMessage* message) { return isEvent(message, "TopSaleExpired"); }
    static bool isPaymentPageCloseMessage(const EventMessage* message) { return isEvent(message, "PaymentPageClose"); }
    /// The server's answer to an event of the game may bring one more message.
    void onDispatchGameEventReceived(DispatchGameEventResult* result);

    // ---- The queue

    /// Shows the next message that may come now, and answers it; null when none may.
    EventMessage* checkForNextMessage();
    void checkPendingMessages() { checkForNextMessage(); }
    /// The first one that could come now; null without any.
    EventMessage* nextPendingMessage() const;
    /// Whether some message waits, be it for a better moment.
    bool hasPendingMessages() const;
    bool hasPendingAdMessage() const;
    Array* getAllPendingMessages() const { return getPendingMessages(); }
    bool isDisplayed() const { return getCurrentMessage() != nullptr; }
    bool isDisplayed(const EventMessage* message) const { return message && getCurrentMessage() == message; }
    /// Whether a message that pops up by itself still waits for its pictures.
    bool hasLoudCachingMessages() const { return getCachingQueue()->hasLoudCachingMessages(); }
    bool hasCachingMessages() const { return !getCachingQueue()->isQueueEmpty(); }

    /// Pending messages wait while a token of this lock lives. When the last one dies, the next message comes, unless
    /// that token was silent.
    MultiLock* getPendingLock() const { return pendingLock; }
    StrongPointer<engine::Object> lockPendingMessages(bool silent) { return pendingLock->newLock(silent); }
    bool isEnabledPendingMessages() const { return !pendingLock->isLocked(); }

    // What the policy says; without one everything may come.

    bool isBlockUIForLoudMessagedCachingCompletionConfirmedByPolicy() const;
    bool isShowNextPendingMessageConfirmedByPolicy(EventMessage* message) const;
    bool isIgnoringMessageConfirmedByPolicy(EventMessage* message) const;
    /// Some sales come once in a login.
    bool isIgnoringDueToPerLoginRule(const EventMessage* message) const;

    // ---- The end of messages

    /// The popup of the message has closed; then the next one may come. Nothing happens for other messages than the
    /// current one.
    void dismiss(EventMessage* message, bool checkNext = true);
    void dismiss() { dismiss(getCurrentMessage()); }
    /// Closes the popup that is shown, and goes on with the next message.
    void dismissCurrentPopup(EventMessage* message, bool ignored);
    /// Forgets the message.
    void cleanupMessage(EventMessage* message);
    void cleanupExpiredMessages();
    void onMessageWillBeCleanedUp(const EventMessage* message);
    void clearAllMessages();
    void clearPerLoginMessagesCache() { getPerLoginMessages()->removeAllObjects(); }
    /// No message runs out any more.
    void cancelAllMessages();
    /// Whether the message's pictures are there; else it has to be added again. False for null.
    bool validateCachedResourcesForMessage(EventMessage* message);

    // ---- Time

    /// For the seconds that the application was away.
    void tickCachedMessageTimers(long long seconds);
    void tickCachedMessageTimers(engine::Object* seconds);
    /// Starts the time of a message that waited for the player.
    void activateMessage(EventMessage* message);

    // ---- Messages that wait for the lobby

    void updateBackToLobbyMessages();
    /// Welcomes to challenges wait too from now on.
    void markPopupsForBackToLobby();
    /// Lets them come; one advertisement at most.
    void activateBackToLobbyMessages();

    // ---- Showing

    /// Shows one message now. Null is nothing to show.
    void showMessageWithReason(EventMessage* message, EventMessageShowReason reason, bool retriggered);
    void showMessage(EventMessage* message) { showMessageWithReason(message, EventMessageShowReason::Default, false); }
    void showAfterPlayerUpdate(engine::Object* message);
    void localizedPricesReceived(Array* products);

    // Each of these shows a message and answers it; null when there is none.

    EventMessage* showMessageForLobbyIcon(const String* icon);
    EventMessage* showMultipleChoiceMessage();
    EventMessage* showTournamentMessage();
    EventMessage* showSaleMessageWithHighestPriority();
    EventMessage* showOutOfCoinsSaleMessage();
    /// What sells coins. While messages are still on their way, the player waits for them.
    EventMessage* showSaleMessageForPaymentPage();
    EventMessage* doShowSaleMessageForPaymentPage(bool waitForCaching, bool lockUI,
                                                  EventMessageShowReason reason = EventMessageShowReason::Default);

    /// Asks the server for the sales that the event brings; the payload goes along with the question.
    void triggerSalesForEvent(const String* eventName, engine::Object* payload);
    void onPlayDynamicLotteryReceived(PlayDynamicLotteryResult* result);
    /// The largest purchase of the session decides which products are offered.
    void updateMaxDepositPerSession(double amount);

    // ---- Messages that can be shown

    /// Sales with an icon on the screen's bars, but for the one that is shown and those about to be.
    Array* getActiveCachedMessagesWithLobbyIcon() const;
    Array* getCachedMessagesWithBanners() const;
    /// Of one challenge.
    Array* searchChallengesForId(long long id) const;
    /// Of all challenges, each once.
    Array* getAllChallengeIDs() const;

    // Each of these gives the first one, or null.

    EventMessage* searchMessageWithName(const String* name) const;
    EventMessage* searchMessageForLobbyIcon(const String* icon) const;
    EventMessage* getCachedMessageForTournament() const;
    EventMessage* getActiveCachedMessageWithRightLobbyIcon() const;
    EventMessage* getActiveCachedMessageWithLeftLobbyIcon() const;
    EventMessage* getActiveCachedMessageWithLeftLobbyIconWithTimer() const;
    /// The sale for players without coins, be it over.
    EventMessage* getPendingOutOfCoinsMessage() const;
    /// What the page of coins to buy belongs to.
    EventMessage* getActivePaymentPageMessage() const;
    /// The star for players without coins stands on the right, all other icons on the left.
    static bool isRightLobbyIconMessage(const EventMessage* message);
    static bool isLeftLobbyIconMessage(const EventMessage* message);

    // The one with the largest priority number.

    EventMessage* searchSaleMessageWithHighestPriority() const;
    EventMessage* searchSaleMessageForPaymentPage() const;

    /// The popup of the current message; null for messages that are shown otherwise.
    BasePopupLayer* getCurrentPopup() const;
    void setCurrentPopup(BasePopupLayer* popup);

    // ---- News

    void onEventMessagesArrived(ZuvPlayer*, Array* messages) override { addMessages(messages); }
    void onMessageHasBeenCached(EventMessage* message) override;
    void onMessageFailedToCache(EventMessage* message) override;
    void onProcessingCompleted() override;
    void onLoudMessagesProcessingCompleted() override;
    void onTimerRetriggered(EventMessage* message) override;
    void onTimerReachedEnd(EventMessage*) override { cleanupExpiredMessages(); }
    void onGameZoneLaunched(GameZone*) override { updateBackToLobbyMessages(); }
    void onSetOrderConsumedComplete(PurchaseTransaction* transaction) override;

    PLAIN_OBJECT(Array, Messages)             // every one that was taken, the oldest first
    PLAIN_OBJECT(Array, BackToLobbyMessages)  // those that wait for the lobby
    PLAIN_OBJECT(Array, PendingMessages)      // those that wait to be shown
    PLAIN_OBJECT(Array, RetriggeredMessages)  // that come once more before their time ends
    PLAIN_OBJECT(Array, DisplayedMessages)    // that had a popup
    PLAIN_OBJECT(Array, CachedMessages)       // whose pictures are there
    PLAIN_OBJECT(Array, PerLoginMessages)     // that come once in a login
    PLAIN_OBJECT(AbstractDynamicVisualsCachingService, CachingQueue)
    PLAIN_OBJECT(DynamicPopupProductSelectionStrategy, SelectionStrategy)
    PLAIN_OBJECT(EventMessage, CurrentMessage)  // the one that is shown
    PLAIN_OBJECT(EventMessage, LastInterstitialShown)
    PLAIN_OBJECT(::DynamicPopupsVisualPolicy, DynamicPopupsVisualPolicy)
    PLAIN_VALUE(Command, CachingCompletionCommand, nullptr)  // runs once when all pictures are there
    PLAIN_FLAG(IgnoreAddingMessages, false)                  // what the server answers to events is left out
    PLAIN_FLAG(InterstitialPlaying, false)
    PLAIN_FLAG(TriggerSalesInAction, false)

private:
    static bool isEvent(const EventMessage* message, const char* name) {
        return message && message->getEvent() && message->getEvent()->getText() == name;
    }

    void onLockDied() { checkForNextMessage(); }
    bool takesCareOfItself(EventMessage* message);
    bool isWanted(EventMessage* message) const;
    void processCachedMessage(EventMessage* message);
    void setWaitingForLoudCaching(bool waiting, const char* reason);
    void setWaitingForPrices(bool waiting, const char* reason);
    void goOn(bool checkNext);
    void sendGameEvent(const char* name);

    // Ways to show a message; false when the message goes another way.

    bool showAdvertisement(EventMessage* message);
    bool showReminder(EventMessage* message);
    bool showFixedPopup(EventMessage* message);
    bool showSpecialOffer(EventMessage* message, EventMessageShowReason reason, bool retriggered);
    void showTemplate(EventMessage* message, EventMessageShowReason reason, bool retriggered);
    void openPopup(Array* products);
    void continueUnless(bool isShown);
    void giveWay(const EventMessage* message);
    void drop(const EventMessage* message);
    void makeCurrent(EventMessage* message, EventMessageShowReason reason, bool retriggered);
    EventMessage* shown(EventMessage* message, EventMessageShowReason reason = EventMessageShowReason::Default);

    void hasInterstitialAd(bool available);
    void didShowInterstitialAd(bool, bool, String*, String*, String*, String*, String*);
    void hasRewardedAd(bool available);
    void showSaleMessageForPaymentPageCommand();
    void showSaleMessageForPaymentPageAndUnlockUICommand();

    bool waitingForLoudCaching = false;  // with the spinner
    bool parallelCachingUnlocked = false;
    bool waitingForPrices = false;  // with the spinner
    StrongPointer<Array> productsWithoutPrices;
    StrongPointer<EventMessage> messageWithoutPrices;
    StrongPointer<BasePopupLayer> currentPopup;
    InterfacedWeakPool<DynamicPopupObserver> observers;
    InterfacedWeakPool<DynamicPopupsAdListener> adListeners;
    StrongPointer<MultiLock> pendingLock;
    StrongPointer<engine::Object> triggerSalesLock;
};
