#pragma once

#include "Classes/Model/GameEntity.h"

/// A list of the best players.
class TopPlayers : public GameEntity {
public:
    SIMPLE_CREATE(TopPlayers)

    ENTITY_VALUE(long long, ExpiredAt, 0)  // when the list expires, as sent
    ENTITY_OBJECT(engine::Array, Players)
};

/// The leaderboards.
class GameLeaderBoard : public GameEntity {
public:
    SIMPLE_CREATE(GameLeaderBoard)

    ENTITY_OBJECT(TopPlayers, Today)
    ENTITY_OBJECT(TopPlayers, Yesterday)
    ENTITY_OBJECT(TopPlayers, Weekly)
    ENTITY_OBJECT(TopPlayers, HallOfFame)
    ENTITY_OBJECT(engine::String, LastUpdateTime)
};
