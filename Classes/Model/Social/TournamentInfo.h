#pragma once

#include "Classes/Model/SecondsNode.h"
#include "Classes/Model/Social/TournamentPlayer.h"
#include "Classes/Model/Social/TournamentRecords.h"
#include "Classes/Utils/Objects/InterfacedPointers.h"
#include "Classes/Utils/Text/JsonConvertible.h"

class TournamentInfo;

class TournamentInfoObserver {
public:
    virtual ~TournamentInfoObserver() = default;
    virtual void onTimerStarted(TournamentInfo*, long long /*secondsToFinish*/) {}
    virtual void onTimerTicked(TournamentInfo*, long long /*secondsToFinish*/) {}
    virtual void onTimerReachedEnd(TournamentInfo*) {}
    virtual void onTournamentStarted(TournamentInfo*) {}
};

/// The group of levels that the player competes in.
class TournamentSegmentInfo : public engine::Object {
public:
    SIMPLE_CREATE(TournamentSegmentInfo)
    bool init() { return true; }

    PLAIN_VALUE(int, RankFrom, 0)
    PLAIN_VALUE(int, RankTo, 0)
    PLAIN_VALUE(int, NumberOfParticipants, 0)
    PLAIN_VALUE(double, Jackpot, 0)
    PLAIN_OBJECT(engine::String, TournamentId)
    PLAIN_OBJECT(engine::Array, Winners)
    PLAIN_OBJECT(engine::Array, Prizes)
};

/// What the lobby's list of tournaments adds.
class TournamentLobbyInfo : public engine::Object {
public:
    SIMPLE_CREATE(TournamentLobbyInfo)
    bool init() { return true; }

    PLAIN_VALUE(bool, IsEligible, false)
    PLAIN_VALUE(bool, HasAlreadyJoined, false)
    PLAIN_VALUE(int, SecondsToStart, 0)
    PLAIN_VALUE(int, DefaultGameZoneId, 0)
    PLAIN_VALUE(int, EntryType, 0)
    PLAIN_VALUE(int, Priority, 0)
    PLAIN_VALUE(int, NumberOfWinPlaces, 0)
    PLAIN_VALUE(int, MinimumRank, 0)
    PLAIN_VALUE(long long, TotalPrizePool, 0)
};

/// A tournament. It counts the seconds to its end, and to its start, on or off the screen.
class TournamentInfo : public SecondsNode {
public:
    SIMPLE_CREATE(TournamentInfo)

    void startTimer();
    /// Catches up with time spent in the background.
    void timerSecondsPassed(long long seconds);

    void addObserver(TournamentInfoObserver* observer) { observers.add(observer); }
    void removeObserver(TournamentInfoObserver* observer) { observers.remove(observer); }
    /// `other` replaces this tournament: it gets the observers and counts on. Null: nobody does.
    void transferObserversToTournament(TournamentInfo* other);

    double getPrizePoolSum() const;
    /// The active player's entry among the places around him.
    TournamentPlayer* getCurrentPlayerEntryFromTournamentWinners() const;

    PLAIN_OBJECT(TournamentBaseInfo, BaseInfo)
    PLAIN_OBJECT(TournamentPositionSegment, PositionSegment)
    PLAIN_OBJECT(TournamentSegmentInfo, SegmentInfo)
    PLAIN_OBJECT(TournamentLobbyInfo, LobbyInfo)
    PLAIN_VALUE(long long, SecondsToFinish, -1)  // -1: not known yet

private:
    void timerSecondPassed() override;
    void reportTime();

    InterfacedWeakPool<TournamentInfoObserver> observers;
};

/// A won prize that waits to be collected.
class TournamentReward : public engine::Object, public JsonReadable, public JsonWritable {
public:
    SIMPLE_CREATE(TournamentReward)
    bool init() { return true; }

    void readFromJson(const engine::Dictionary* dictionary) override;
    /// The fields of an analytics event.
    void writeToJson(engine::Dictionary* dictionary) const override;

    PLAIN_OBJECT(engine::String, Token)
    PLAIN_OBJECT(engine::String, TournamentName)
    PLAIN_VALUE(double, Prize, 0)
    PLAIN_VALUE(int, WinningPlace, 0)
    PLAIN_VALUE(int, PrizeTypeId, 0)  // 1 for a place, 2 for a jackpot
};
