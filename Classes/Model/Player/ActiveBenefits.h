#pragma once

#include "Classes/Model/GameEntity.h"

/// The benefits that the player has now, as the server described them.
class ActiveBenefits : public GameEntity {
public:
    SIMPLE_CREATE(ActiveBenefits)

    ENTITY_OBJECT(engine::Dictionary, PremiumXP)
    ENTITY_OBJECT(engine::Dictionary, TurboBonus)
    ENTITY_OBJECT(engine::Dictionary, EntitlementHiddenGift)
    ENTITY_OBJECT(engine::Dictionary, VIPMembership)
    ENTITY_OBJECT(engine::Dictionary, GiftCoinsMultiplier)
};
