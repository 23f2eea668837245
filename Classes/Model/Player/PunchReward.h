#pragma once

#include "Classes/Model/RewardProtocol.h"
#include "Classes/Model/Social/PendingRequest.h"
#include "Classes/Utils/Text/JsonConvertible.h"

/// A prize of the punch-card programme, or of a bonus distribution.
class PunchReward : public engine::Object, public JsonReadable {
public:
    static PunchReward* create() { return engine::autoreleased(new PunchReward); }
    SHALLOW_COPY(PunchReward)
    void readFromJson(const engine::Dictionary* dictionary) override;

    /// What the player gets, scaled by his level or tier.
    long long getTotalReward() const;
    /// The unit of the prize, such as "COINS"; empty for kinds that have none.
    engine::String* displayString() const;
    /// The kind that the server's number stands for.
    ::RewardType getRewardTypeById() const;

    PLAIN_VALUE(int, RewardTypeID, 0)
    PLAIN_VALUE(::RewardType, RewardType, ::RewardType::Unknown)
    PLAIN_OBJECT(engine::String, RewardTypeString)
    PLAIN_VALUE(double, Amount, 0)
    PLAIN_VALUE(float, Duration, 0)
    PLAIN_OBJECT(::PendingRequest, PendingRequest)
};
