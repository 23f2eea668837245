#pragma once

#include "Classes/Model/GameEntity.h"

/// The prize for a range of places.
class TournamentPlace : public GameEntity {
public:
    SIMPLE_CREATE(TournamentPlace)

    ENTITY_VALUE(int, From, 0)            // first place of the range
    ENTITY_VALUE(int, To, 0)              // last place of the range
    ENTITY_VALUE(long long, WinValue, 0)  // prize for each place in the range
};

/// A tournament that a message announces.
class TournamentData : public GameEntity {
public:
    SIMPLE_CREATE(TournamentData)

    ENTITY_OBJECT(engine::String, Type)
    ENTITY_VALUE(int, Participants, 0)  // number of participants; also the number of place entries looked for
    ENTITY_VALUE(long long, PrizesSum, 0)
    ENTITY_OBJECT(engine::Array, Places)  // the prize table; null when no place was read
};
