#pragma once

#include "Classes/Utils/Objects/Pointers.h"
#include "Engine/Forward.h"

class EventMessage;

/// Sends events to the general analytics service, apart from those that the general configuration leaves out.
class GATracker : public engine::Object {
public:
    ~GATracker() override;

    void trackEvent(engine::String* category, engine::String* action, engine::String* label = nullptr,
                    engine::Dictionary* customValues = nullptr, engine::String* value = nullptr);
    void trackEvent(const char* category, const char* action, const char* label = nullptr,
                    engine::Dictionary* customValues = nullptr, engine::String* value = nullptr);
    /// The interval is in milliseconds.
    void trackTimingEvent(engine::String* category, double interval, engine::String* name, engine::String* label);

    bool shouldSkipEvent(const engine::String* category, const engine::String* action, const engine::String* label);
    /// Arrays of a category and perhaps an action and a label.
    engine::Array* getLabelsToSkip();

    // ---- The coin store. Without a message it didn't open, and nothing is sent.

    void trackBuyCoinsOpen(const EventMessage* message, const char* source);
    void trackBuyCoinsOpenForBuyButton(const EventMessage* message) { trackBuyCoinsOpen(message, "Button"); }
    void trackBuyCoinsOpenOnLowBalance(const EventMessage* message) { trackBuyCoinsOpen(message, "low Balance"); }
    void trackBuyCoinsClick();

    // ---- Sales; a message may be null

    void trackGeneralSaleStar(const EventMessage* message, engine::String* action);
    void trackOutOfCoinsStar(engine::String* action);
    void trackSaleOpen(const EventMessage* message) { trackSale("Open", message); }
    void trackSaleClose(const EventMessage* message) { trackSale("Close", message); }
    void trackSaleClick(const EventMessage* message) { trackSale("Click", message); }
    void trackSaleSucceed(const EventMessage* message) { trackSale("Sale Succeed", message); }
    void trackSaleFailed(const EventMessage* message, engine::String* reason);

private:
    void trackSale(const char* action, const EventMessage* message, engine::Dictionary* customValues = nullptr);
    void send(engine::Dictionary* parameters);
    void trackEventComplete(engine::Object*) {}

    StrongPointer<engine::Array> labelsToSkip;
};
