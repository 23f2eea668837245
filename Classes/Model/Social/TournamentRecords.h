#pragma once

#include "Classes/Model/GameEntity.h"
#include "Classes/Utils/Time/CCDate.h"

/// A tournament that the player won once.
class TournamentWinEntry : public engine::Object {
public:
    SIMPLE_CREATE(TournamentWinEntry)
    bool init() { return true; }

    PLAIN_VALUE(double, Prize, 0)
    PLAIN_VALUE(int, Place, 0)
    PLAIN_VALUE(double, Score, 0)
    PLAIN_OBJECT(engine::String, Name)
    PLAIN_OBJECT(CCDate, Date)  // when it was won
    PLAIN_OBJECT(engine::String, IconUrl)
};

/// The prize for a range of places.
class TournamentPrize : public engine::Object {
public:
    SIMPLE_CREATE(TournamentPrize)
    bool init() { return true; }

    PLAIN_VALUE(int, PlaceFrom, 0)
    PLAIN_VALUE(int, PlaceTo, 0)
    PLAIN_VALUE(double, Prize, 0)  // prize for each place of the range
};

/// What every tournament has.
class TournamentBaseInfo : public engine::Object {
public:
    SIMPLE_CREATE(TournamentBaseInfo)
    bool init() { return true; }

    PLAIN_OBJECT(engine::String, Name)
    PLAIN_OBJECT(engine::Array, GameZoneIds)  // games that count for the tournament
    PLAIN_VALUE(int, TotalSeconds, 0)
    PLAIN_VALUE(long long, SecondsToFinish, 0)  // seconds left when the answer was sent
    PLAIN_VALUE(int, NumberOfWinPlaces, 0)
};
