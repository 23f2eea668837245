/*
 * Lets a notification popup report its outcome, handing over itself and its info with each answer.
 */
#pragma once

class NotificationPopupLayer;
class NotificationPopupLayerInfo;

/// Hears which button closed a notification.
class NotificationPopupLayerDelegate {
public:
    using Popup = NotificationPopupLayer;
    using Info = NotificationPopupLayerInfo;

    virtual ~NotificationPopupLayerDelegate() = default;
    virtual void notificationPopupLayerAcceptClicked(Popup* popup, Info* info) = 0;
    // Cancel and close may be ignored; only accept has to be implemented.
    virtual void notificationPopupLayerCancelClicked(Popup*, Info*) {}
    virtual void notificationPopupLayerCloseClicked(Popup*, Info*) {}
};
