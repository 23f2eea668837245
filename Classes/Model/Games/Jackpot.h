#pragma once

#include "Classes/Model/GameEntity.h"

/// A jackpot and what it pays now.
class Jackpot : public engine::Object {
public:
    SIMPLE_CREATE(Jackpot)
    bool init() { return true; }
    bool isEqual(const engine::Object* other) const override;
    bool hasUserWonThisJackpot() const { return getWinValue() == static_cast<double>(getPayout()); }

    PLAIN_OBJECT(engine::String, Key)
    PLAIN_OBJECT(engine::String, CycleId)
    PLAIN_OBJECT(engine::String, Name)
    PLAIN_VALUE(long long, Payout, 0)  // the amount the jackpot pays now
    PLAIN_VALUE(long long, PreviousPayout, 0)
    PLAIN_VALUE(long long, MinBet, 0)  // smallest bet that takes part
    PLAIN_VALUE(long long, MaxBet, 0)
    PLAIN_VALUE(double, WinValue, 0)  // what the player won of it
    PLAIN_VALUE(bool, Vizualize, false)
};
