#pragma once

#include "Classes/Model/GameEntity.h"
#include "Classes/Model/RewardProtocol.h"

/// An entity that is a reward. A new one marks it dirty like every other property.
class RewardEntity : public GameEntity, public RewardProtocol {
public:
    void setRewardTypeString(engine::String* name) override {
        RewardProtocol::setRewardTypeString(name);
        setDirty(true);
    }
    void setRewardType(RewardType type) override {
        RewardProtocol::setRewardType(type);
        setDirty(true);
    }
    void setRewardValue(double value) override {
        RewardProtocol::setRewardValue(value);
        setDirty(true);
    }
};
