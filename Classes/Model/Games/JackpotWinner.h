/*
 * A plain record that ties a jackpot's key, name and cycle to the winning user, the zone and the
 * amount; init does nothing but succeed, and the numbers start at zero.
 */
#pragma once

#include "Classes/Model/GameEntity.h"

/// Who won a jackpot lately.
class JackpotWinner : public engine::Object {
public:
    SIMPLE_CREATE(JackpotWinner)
    bool init() { return true; }

    PLAIN_OBJECT(engine::String, CycleId)
    PLAIN_VALUE(int, AppId, 0)
    PLAIN_VALUE(long long, UserId, 0)
    PLAIN_OBJECT(engine::String, JackpotKey)
    PLAIN_OBJECT(engine::String, JackpotName)
    PLAIN_OBJECT(engine::String, WinningTime)
    PLAIN_VALUE(double, WinValue, 0)
    PLAIN_VALUE(long long, ZoneId, 0)
    PLAIN_OBJECT(engine::String, FirstName)
    PLAIN_OBJECT(engine::String, SCNMemberKey)
    PLAIN_VALUE(int, IconId, 0)
};
