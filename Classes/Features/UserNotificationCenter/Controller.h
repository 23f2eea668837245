#pragma once

#include "Engine/Base/Object.h"
#include "Engine/Math/Geometry.h"

namespace UserNotificationCenter {

class Listener {
public:
    virtual ~Listener() = default;
    virtual void onUserNotificationsCountUpdated(int count) = 0;
};

/// Knows what the application wants to ask the player, and asks it when he is ready.
class Controller : public engine::Object {
public:
    virtual bool init() { return true; }

    virtual int getNotificationsCount() const = 0;
    virtual void addListener(Listener* listener) = 0;
    virtual void removeListener(Listener* listener) = 0;
    /// The place on the screen that the player has pressed.
    virtual void presentNextNotification(engine::Point place) = 0;
    /// The player sees that something waits.
    virtual void onNotificationsIndicatorShown() = 0;
};

}  // namespace UserNotificationCenter
