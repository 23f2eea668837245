#pragma once

#include <cstdint>

#include "Classes/GUI/Popups/BaseGameEventPopupLayer.h"
#include "Classes/Utils/Objects/Lazy.h"

class QuellarGameConfiguration;

/// What the popups for big, mega and epic wins share.
class BaseMegaWinPopupLayer : public BaseGameEventPopupLayer {
public:
    BaseMegaWinPopupLayer();
    ~BaseMegaWinPopupLayer() override;

    using BaseGameEventPopupLayer::init;
    bool init(double coins, float lifeDuration, QuellarGameConfiguration* game, GameEventPopupLayerDelegate* delegate);

    virtual std::int64_t getAmount() const { return amount; }
    void setAmount(std::int64_t coins) { amount = coins; }
    virtual QuellarGameConfiguration* getConfiguration() const;
    virtual void setConfiguration(QuellarGameConfiguration* game);
    virtual bool getdismissAllowed() const { return dismissAllowed; }
    void setdismissAllowed(bool allowed) { dismissAllowed = allowed; }
    virtual bool isFadeOutOnTouchEnabled() const;
    /// How the amount is written while it counts up.
    virtual engine::String* convertToAmountString(double value);
    /// Before that a touch does nothing.
    virtual double getMinimumSecondsOnScreen() const;

    engine::Array* getAtlasDescriptorTags() const override;
    /// Fades the popup out, once the player has seen enough of it.
    void ccTouchEnded(engine::Touch*) override;

private:
    void allowDismiss(float) { dismissAllowed = isFadeOutOnTouchEnabled(); }
    bool lazyIsFadeOutOnTouchEnabled() const;

    std::int64_t amount = 0;
    StrongPointer<QuellarGameConfiguration> configuration;
    LazyWrapper<bool> fadeOutOnTouchEnabled;
    bool dismissAllowed = false;
};
