#pragma once

#include "Classes/Utils/InterfacedPointers.h"

class EventMessage;
class Product;

/// What can happen to the VIP status that new players have for a while.
enum class VIPStatusPopupType { None, ExtendFree, ExtendOffer, Expiration };

class VIPStatusListener {
public:
    virtual ~VIPStatusListener() = default;
    virtual void VIPStatusSecondsLeft(long long /*seconds*/) {}
    virtual void showVIPStatusPopup(VIPStatusPopupType, EventMessage*, Product*) {}
    virtual void VIPStatusFinished() {}
};

/// Follows the VIP status that new players have for a while.
class VIPStatusController : public engine::Object {
public:
    void addListener(VIPStatusListener* listener) { listeners.add(listener); }
    void removeListener(VIPStatusListener* listener) { listeners.remove(listener); }

    bool isVIPStatusActive() const;
    long long getVIPSecondsLeft() const;

    /// True until the player has seen what the status brings him.
    bool shouldShowWelcomeMessage() const;
    void welcomeMessageWasShown();

    bool hasPendingPopups() const;
    /// Whether popups that are due may come now.
    bool getEnabledPendingPopups() const;
    void setEnabledPendingPopups(bool enabled);
    /// Tells the listeners again of the popup that is due.
    void showExtentionPopupIfNeedTo();
    /// A listener has shown it.
    void clearPendingPoup();

    /// Banners with coins that the status brings, each a TickerEvent; null for none.
    bool shouldShowFreeCoinsTicker() const;
    engine::Array* getVIPTickers() const;

    /// Whether the message sells more time.
    bool isPaidExtentionMessage(const EventMessage* message) const;
    Product* getProduct(const EventMessage* message) const;

private:
    InterfacedWeakPool<VIPStatusListener> listeners;
};
