#pragma once

#include <map>

#include "Classes/Features/DynamicPopups/DynamicPopupsController.h"

enum class SocialServiceCompleteCode;

class DynamicBannerObserver {
public:
    virtual ~DynamicBannerObserver() = default;
    /// The message has the place `index` among `count` banners that take turns. Null when none can be shown any more.
    virtual void onBannerActivated(EventMessage*, int /*index*/, int /*count*/) {}
};

/// Lets the banners of the server's messages take turns on the lobby's left side. Those for other places are only kept
/// for their screens.
class DynamicBannersController : public engine::Object,
                                 public DynamicPopupObserver,
                                 public EventMessageBannerObserver,
                                 public EventMessageObserver {
public:
    using Array = engine::Array;
    using Location = EventMessageBannerLocationType;

    DynamicBannersController();
    ~DynamicBannersController() override;
    bool init();
    /// After a login: takes what is there.
    void setup();

    void addObsever(DynamicBannerObserver* observer) { observers.add(observer); }
    void removeObsever(DynamicBannerObserver* observer) { observers.remove(observer); }

    /// Nothing happens for a message without a banner.
    void add(EventMessage* message);
    void add(const Array* messages);
    void remove(EventMessage* message);
    void remove(const Array* messages);
    void clearAllMessages();
    bool contain(const EventMessage* message) const { return getActiveMessages()->containsObject(message); }
    /// Null when there are none.
    Array* getMessagesForLocation(Location location) const;

    // ---- The turns

    /// Shows the next banner when it is time.
    void checkForNextBanner();
    void switchToMessage(int index);
    /// Whose turn is next; null when nobody else is there.
    EventMessage* searchNextMessage() const;
    bool shouldAttempNewBanner() const;
    /// Shows the message's banner, unless the player can't do what it asks for.
    void handleNextMessage(EventMessage* message);
    /// The one after it has its turn.
    void skipMessage(EventMessage* message);
    void cleanupExpiredMessages();
    void cleanupCurrentMessage();

    void onMessageCached(EventMessage* message) override;
    void onTimerReachedEnd(EventMessageBanner*) override { checkForNextBanner(); }
    void onTimerReachedEnd(EventMessage*) override { checkForNextBanner(); }

    PLAIN_OBJECT(Array, ActiveMessages)         // those that take turns
    PLAIN_OBJECT(EventMessage, CurrentMessage)  // whose banner is shown, or was skipped last; null without any

private:
    void attemptNextMessage();
    void activate(EventMessage* message);
    void showNone();
    StrongPointer<EventMessage> takeAskedMessage();
    void setObserved(EventMessage* message, bool observed);
    void facebookLikeCallback(SocialServiceCompleteCode code);
    void facebookVerificationCallback(SocialServiceCompleteCode code);

    std::map<Location, StrongPointer<Array>> messagesByLocation;
    InterfacedWeakPool<DynamicBannerObserver> observers;
    StrongPointer<EventMessage> shownMessage;  // what the observers heard of last
    StrongPointer<EventMessage> askedFor;      // waits for what the social network says of the player
    unsigned skipped = 0;                      // in this round
};
