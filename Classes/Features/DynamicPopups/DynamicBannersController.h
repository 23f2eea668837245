#pragma once

#include "Classes/Utils/InterfacedPointers.h"

namespace engine {
class Array;
}
class EventMessage;

/// Where banners can be, as the server numbers it.
enum class BannerLocation { LobbyLeftSide, LobbyRightSide, GiftsZoneDialog };

class DynamicBannerObserver {
public:
    virtual ~DynamicBannerObserver() = default;
    /// The message has the place `index` among `count` banners that take turns.
    virtual void onBannerActivated(EventMessage*, int /*index*/, int /*count*/) {}
};

/// Lets the banners of the server's messages take turns in the lobby.
class DynamicBannersController : public engine::Object {
public:
    void addObsever(DynamicBannerObserver* observer) { observers.add(observer); }
    void removeObsever(DynamicBannerObserver* observer) { observers.remove(observer); }

    /// Takes the message's banner away.
    void remove(EventMessage* message);

    /// Null when there is none to show.
    EventMessage* getCurrentMessage() const;
    /// Null when there are none.
    engine::Array* getMessagesForLocation(BannerLocation location) const;

private:
    InterfacedWeakPool<DynamicBannerObserver> observers;
};
