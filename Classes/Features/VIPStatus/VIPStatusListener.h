#pragma once

class EventMessage;
class Product;

/// What can happen to the VIP status that new players have for a while.
enum class VIPStatusPopupType { None, FreeExtension, PaidExtension, End };

class VIPStatusListener {
public:
    virtual ~VIPStatusListener() = default;
    virtual void VIPStatusSecondsLeft(long long /*seconds*/) {}
    /// Whoever shows the popup calls clearPendingPoup().
    virtual void showVIPStatusPopup(VIPStatusPopupType, EventMessage*, Product*) {}
    virtual void VIPStatusFinished() {}
};
