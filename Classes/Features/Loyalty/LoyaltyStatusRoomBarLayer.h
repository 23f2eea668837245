#pragma once

#include "Classes/Features/Loyalty/LoyaltyBarLayer.h"

class LoyaltyStatus;

/// The card of a status that the player hasn't reached yet.
class LoyaltyStatusRoomBarLayer : public LoyaltyBarLayer {
public:
    SIMPLE_CREATE(LoyaltyStatusRoomBarLayer)
    AppConfiguration* lazyConfiguration() const override;

    LAZY_NODE(engine::Sprite, BackgroundSprite)
    LAZY_NODE(engine::Sprite, TextSprite)

    void setLoyaltyStatus(const LoyaltyStatus* status);
    /// Whether it says that this is the next status.
    void setTextVisible(bool visible) { show(getTextSprite(), visible); }
};
