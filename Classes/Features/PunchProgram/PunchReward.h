/*
 * Holds one prize as plain values, which stay at 0, Unknown or null until readFromJson fills them.
 */
#pragma once

#include "Classes/Model/PendingRequest.h"
#include "Classes/Model/RewardProtocol.h"
#include "Classes/Utils/JsonConvertible.h"

/// A prize of the punch-card programme, or of a bonus distribution.
class PunchReward : public engine::Object, public JsonReadable {
public:
    // The object is autoreleased, so whoever wants to keep it has to retain it.
    static PunchReward* create() { return engine::autoreleased(new PunchReward); }
    void readFromJson(const engine::Dictionary* dictionary) override;

    PLAIN_VALUE(int, RewardTypeID, 0)
    PLAIN_VALUE(::RewardType, RewardType, ::RewardType::Unknown)
    PLAIN_OBJECT(engine::String, RewardTypeString)
    PLAIN_VALUE(double, Amount, 0)
    PLAIN_VALUE(float, Duration, 0)
    PLAIN_OBJECT(::PendingRequest, PendingRequest)
};
