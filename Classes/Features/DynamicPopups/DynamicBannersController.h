#pragma once

#include "Classes/Utils/InterfacedPointers.h"

class EventMessage;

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

    /// Null when there is none to show.
    EventMessage* getCurrentMessage() const;

private:
    InterfacedWeakPool<DynamicBannerObserver> observers;
};
