#pragma once

#include "Classes/Features/DynamicPopups/DynamicPopupObserver.h"
#include "Classes/Features/DynamicPopups/DynamicPopupsVisualPolicy.h"
#include "Classes/Features/DynamicPopups/DynamicVisualsCachingService.h"
#include "Classes/Features/DynamicPopups/EventMessageLists.h"
#include "Classes/GUI/Widgets/BusySpinner.h"
#include "Classes/Model/Games/GameZoneLauncherObserver.h"
#include "Classes/Model/Messages/EventMessagesRelay.h"
#include "Classes/Utils/Objects/InterfacedPointers.h"
#include "Classes/Utils/Objects/MultiLock.h"

class BasePopupLayer;
class DispatchGameEventResult;

/// What brings a message to the screen.
enum class EventMessageShowReason {
    Default = 0,
    PaymentPage = 1,
    OutOfCoins = 2,
    LobbyBanner = 3,
    CampaignCounter = 4,
    GameCounter = 5,
};

/// Has the pictures of the server's messages brought to the device, then lets the messages come one after the other,
/// when nothing holds them back.
class EventMessageQueue : public engine::Object,
                          public EventMessageLists,
                          public EventMessageObserver,
                          public DynamicVisualsCachingServiceDelegate,
                          public GameZoneLauncherObserver,
                          public EventMessagesRelayListener {
public:
    using Observer = DynamicPopupObserver;

    EventMessageQueue();
    ~EventMessageQueue() override;
    virtual bool init();

    /// Shows one message now. Null is nothing to show.
    virtual void showMessageWithReason(EventMessage* message, EventMessageShowReason reason, bool retriggered) = 0;

    void addObsever(DynamicPopupObserver* observer) { observers.add(observer); }
    void removeObsever(DynamicPopupObserver* observer) { observers.remove(observer); }
    void notifyAllMessagesCached() { observers.notify(&Observer::onAllMessagesCached); }
    void notifyLoudMessagesCached() { observers.notify(&Observer::onLoudMessagesCached); }
    void notifyMessageCached(EventMessage* message) { observers.notify(&Observer::onMessageCached, message); }
    void notifyMessageDisplayed(EventMessage* message) { observers.notify(&Observer::onMessageDisplayed, message); }
    void notifyMessageDismissed(EventMessage* message) { observers.notify(&Observer::onMessageDismissed, message); }
    void notifyAllPendingMessagesDisplayed() { observers.notify(&Observer::onAllPendingMessagesDisplayed); }
    void notifyMessageActivate(EventMessage* message) { observers.notify(&Observer::onMessageActivated, message); }

    // ---- Arrival

    /// Takes a new message, unless it isn't for this player or is known already.
    void add(EventMessage* message);
    /// In the order in which they will be shown.
    void addMessages(const Array* messages);
    bool validate(const EventMessage* message) const;
    /// The valid ones.
    Array* validate(const Array* messages) const;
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
    virtual void clearAllMessages();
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

    // ---- News

    /// The popup of the current message; null for messages that are shown otherwise.
    BasePopupLayer* getCurrentPopup() const;
    void setCurrentPopup(BasePopupLayer* popup);

    void onEventMessagesArrived(ZuvPlayer*, Array* messages) override { addMessages(messages); }
    void onMessageHasBeenCached(EventMessage* message) override;
    void onMessageFailedToCache(EventMessage* message) override;
    void onProcessingCompleted() override;
    void onLoudMessagesProcessingCompleted() override;
    void onTimerRetriggered(EventMessage* message) override;
    void onTimerReachedEnd(EventMessage*) override { cleanupExpiredMessages(); }
    void onGameZoneLaunched(GameZone*) override { updateBackToLobbyMessages(); }

    PLAIN_OBJECT(AbstractDynamicVisualsCachingService, CachingQueue)
    PLAIN_OBJECT(::DynamicPopupsVisualPolicy, DynamicPopupsVisualPolicy)
    PLAIN_FLAG(IgnoreAddingMessages, false)  // what the server answers to events is left out

protected:
    /// The pictures of all messages are there.
    virtual void onAllPicturesCached() {}
    /// After a message that has gone, or never came.
    void goOn(bool checkNext);
    /// The message doesn't wait any more.
    void drop(const EventMessage* message);

private:
    void onLockDied() { checkForNextMessage(); }
    bool takesCareOfItself(EventMessage* message);
    bool isWanted(EventMessage* message) const;
    bool isDistributed(const EventMessage* message) const;
    void processCachedMessage(EventMessage* message);
    void sendGameEvent(const char* name);

    BusySpinner loudCachingSpinner;
    bool parallelCachingUnlocked = false;
    StrongPointer<BasePopupLayer> currentPopup;
    InterfacedWeakPool<DynamicPopupObserver> observers;
    StrongPointer<MultiLock> pendingLock;
};
