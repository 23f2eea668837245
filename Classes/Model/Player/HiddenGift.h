#pragma once

#include "Classes/Model/RewardEntity.h"

/// A gift that hides behind some button.
class HiddenGift : public RewardEntity {
public:
    SIMPLE_CREATE(HiddenGift)

    engine::Object* copyWithZone() const override;
    bool isEqual(const engine::Object* other) const override;

    ENTITY_VALUE(int, Mask, 0)  // where the gift may appear, as a bit set numbered by the server
    PLAIN_OBJECT(engine::String, Key)
};
