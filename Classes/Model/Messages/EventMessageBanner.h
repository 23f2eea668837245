#pragma once

#include <limits>

#include "Classes/Model/GameEntity.h"
#include "Classes/Model/SecondsNode.h"
#include "Classes/Utils/Objects/InterfacedPointers.h"

class EventMessageBanner;

class EventMessageBannerObserver {
public:
    virtual ~EventMessageBannerObserver() = default;
    virtual void onTimerStarted(EventMessageBanner*, long long /*secondsLeft*/) {}
    virtual void onTimerTicked(EventMessageBanner*, long long /*secondsLeft*/) {}
    virtual void onTimerReachedEnd(EventMessageBanner*) {}
};

enum class EventMessageBannerLocationType { Unknown = -1, LobbyLeftSide, LobbyRightSide, GiftsZoneDialog };

/// The banner of an event message. It counts its own interval down, on or off the screen.
class EventMessageBanner : public SecondsNode {
public:
    SIMPLE_CREATE(EventMessageBanner)
    static constexpr long long notFeatured = std::numeric_limits<long long>::max();

    void resetTimer();
    void startTickTimer();
    /// A banner without an interval never expires.
    bool isExpired() const;

    void addObsever(EventMessageBannerObserver* observer) { observers.add(observer); }
    void removeObsever(EventMessageBannerObserver* observer) { observers.remove(observer); }

    PLAIN_OBJECT(engine::String, Location)     // where the banner shows, as the server names it
    PLAIN_VALUE(long long, IntervalSecs, 0)    // length of one banner interval in seconds
    PLAIN_VALUE(long long, UpdateInterval, 0)  // alternative interval when `IntervalSecs` is not set
    PLAIN_VALUE(bool, IsDefault, false)
    // the minimum player rank from which the banner's game is featured
    PLAIN_VALUE(long long, FeaturedFrom, notFeatured)
    PLAIN_OBJECT(engine::String, URL)
    PLAIN_OBJECT(engine::String, TemplatePath)
    PLAIN_OBJECT(engine::String, ActionType)  // what a tap does; "Game" opens a game zone
    PLAIN_VALUE(long long, IntervalSecondsLeft, 0)
    PLAIN_VALUE(int, ZoneId, -1)
    // 0 "LobbyLeftSide" (also when the key is missing), 1 "LobbyRightSide", 2 "GiftsZoneDialog", −1 any other text
    PLAIN_VALUE(EventMessageBannerLocationType, LocationType, EventMessageBannerLocationType::LobbyLeftSide)

private:
    void timerSecondPassed() override;

    InterfacedWeakPool<EventMessageBannerObserver> observers;
};
