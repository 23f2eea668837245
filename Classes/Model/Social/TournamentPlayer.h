#pragma once

#include "Classes/Model/GameEntity.h"

/// One player in a tournament's list.
class TournamentPlayer : public engine::Object {
public:
    SIMPLE_CREATE(TournamentPlayer)
    bool init() { return true; }
    SHALLOW_COPY(TournamentPlayer)
    /// The country takes no part.
    bool isEqual(const engine::Object* other) const override;

    PLAIN_VALUE(long long, PlayerId, 0)
    PLAIN_VALUE(double, Prize, 0)
    PLAIN_VALUE(int, PlatformId, -1)
    PLAIN_VALUE(int, TypeId, 0)  // kind of player as numbered by the server
    PLAIN_VALUE(int, Place, 0)
    PLAIN_VALUE(int, CountryId, 840)  // the player's country (numeric country code)
    PLAIN_VALUE(double, Score, 0)
    PLAIN_OBJECT(engine::String, IconId)
    PLAIN_OBJECT(engine::String, SCNMemberKey)  // key on the social platform
    PLAIN_OBJECT(engine::String, FirstName)
};

/// The players around the own place.
class TournamentPositionSegment : public engine::Object {
public:
    SIMPLE_CREATE(TournamentPositionSegment)
    bool init() { return true; }

    PLAIN_OBJECT(engine::Array, Positions)
};
