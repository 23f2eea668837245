#pragma once

#include "Classes/Model/GameEntity.h"
#include "Classes/Model/RewardProtocol.h"

/// A gift that hides behind some button.
class HiddenGift : public GameEntity, public RewardProtocol {
public:
    SIMPLE_CREATE(HiddenGift)

    REWARD_SETTERS_MARK_DIRTY

    engine::Object* copyWithZone() const override;
    bool isEqual(const engine::Object* other) const override;

    ENTITY_VALUE(int, Mask, 0)  // where the gift may appear, as a bit set numbered by the server
    PLAIN_OBJECT(engine::String, Key)
};
