#pragma once

#include "Engine/Forward.h"

class LoyaltyStatus;

/// The cards of the loyalty tiers, which are frames of loaded sheets.
class LoyaltyStatusUtils {
public:
    enum class Card { Plain, DailyBonus, SpeedBonus, SpeedBonusSummary };

    /// Without a tier, or a card for it, the sprite stays as it is. It can keep its height on the screen.
    static void updateSpriteWithStatusForType(engine::Sprite* sprite, const LoyaltyStatus* status, bool keepHeight,
                                              Card card);
    static void uppdateSpriteWithStatus(engine::Sprite* sprite, const LoyaltyStatus* status, bool keepHeight) {
        updateSpriteWithStatusForType(sprite, status, keepHeight, Card::Plain);
    }
};
