#pragma once

#include <optional>

#include "Classes/Model/GameEntity.h"

class ZuvPlayer;

/// Timed missions that multiply what the player wins.
namespace BoosterMultiplier {

enum class APIResult { Unknown = -1, Success, Found, NotFound, AlreadyStarted };
/// What the client asks of a mission: to read it, to start or decline an offered one, and to close a finished one.
enum class MissionAPIActions { None = -1, Get, Start, Skip, End };

namespace Model {

enum class MissionType { Unknown = -1, LevelUp, ExtraWins };
enum class MissionStatus {
    Unknown = -1,
    Ready,
    InProgress,
    CompletedWin,
    CompletedSoClose,
    CompletedNotSoClose,
    CompletedNoWin
};
/// The popups of a mission; a set of bits.
enum PopupType { Welcome = 1, Summary = 2, All = 3 };

/// The server's word of a mission. Without an id there is none.
class Mission : public GameEntity {
public:
    SIMPLE_CREATE(Mission)
    SHALLOW_COPY(Mission)

    ENTITY_VALUE(long long, SegmentId, 0)
    ENTITY_OBJECT(engine::String, Id)
    ENTITY_VALUE(MissionType, Type, MissionType::Unknown)
    ENTITY_VALUE(MissionStatus, Status, MissionStatus::Unknown)
    ENTITY_OBJECT(engine::String, TypeString)
    ENTITY_OBJECT(engine::String, StatusString)
    ENTITY_VALUE(double, Multiplier, 1)
    ENTITY_VALUE(long long, DurationSeconds, 0)
    ENTITY_VALUE(long long, SecondsLeft, 0)
    ENTITY_VALUE(double, ConsolationPrize, 0)
    ENTITY_VALUE(long long, CompletedLevels, 0)
    ENTITY_VALUE(long long, CompletedSpins, 0)
    ENTITY_VALUE(double, LastWinAmount, 0)  // what the booster added to the latest win
    ENTITY_VALUE(double, WinAmount, 0)      // and to all of them
    ENTITY_VALUE(double, BaseWinAmount, 0)  // what they would have been without it
    ENTITY_VALUE(int, CloseButtonMode, 0)   // 1: to close the offer is to accept it
};

/// What the player's game data say of the missions.
class Data : public GameEntity {
public:
    SIMPLE_CREATE(Data)
    engine::Object* copyWithZone() const override;

    ENTITY_OBJECT(Mission, CurrentMission)
};

class Settings : public GameEntity {
public:
    SIMPLE_CREATE(Settings)

    ENTITY_VALUE(bool, BoostersEnabled, false)
    ENTITY_VALUE(bool, AlignMissionTimeCounter, false)
    ENTITY_VALUE(int, AlignMissionTimeMaxRetrialAttempts, 0)
    ENTITY_VALUE(int, AlignMissionTimeSecondsBetweenRetrials, 0)
    ENTITY_VALUE(int, FeaturedGameMaskDisplaySeconds, 0)
    ENTITY_VALUE(int, LevelUpDontFlipDurationEndDurationSeconds, 0)
    ENTITY_VALUE(int, LevelUpFlipTimeCounterWithWinValueFrequencySeconds, 0)
    ENTITY_VALUE(int, MaxRetrialAttemptsOnGet, 0)
    ENTITY_VALUE(int, MaxRetrialAttemptsOnUpdate, 0)
    ENTITY_VALUE(int, SecondsBetweenRetrialAttemptsOnGet, 0)
    ENTITY_VALUE(int, WinsMissionDurationSeconds, 0)
    ENTITY_VALUE(int, WinsMissionRecurrenceSeconds, 0)
    ENTITY_VALUE(double, WinsMissionConsolationPrize, 0)
    ENTITY_VALUE(double, WinsMissionMultiplier, 0)
    ENTITY_VALUE(int, LevelUpSummaryAutoCloseDurationSeconds, 0)
    ENTITY_VALUE(int, ExtraWinsSummaryAutoCloseDurationSeconds, 0)
};

}  // namespace Model

/// What a call about a mission answered.
class APICallback : public engine::Object {
public:
    APICallback();
    ~APICallback() override;
    static APICallback* create() { return engine::autoreleased(new APICallback); }
    engine::Object* copyWithZone() const override;

    ZuvPlayer* getPlayer() const;
    void setPlayer(ZuvPlayer* newPlayer);

    PLAIN_OBJECT(Model::Mission, Mission)
    PLAIN_VALUE(APIResult, Result, APIResult::Unknown)
    PLAIN_OBJECT(engine::String, ResultString)

private:
    StrongPointer<ZuvPlayer> player;
};

namespace Model {

// Readers; null for a null dictionary.

Data* parse(const engine::Dictionary* json);
Mission* parseMission(const engine::Dictionary* json);
MissionType parseMissionType(const engine::Dictionary* json, const char* key);
MissionStatus parseMissionStatus(const engine::Dictionary* json, const char* key);
APIResult parseAPIResult(const engine::Dictionary* json, const char* key);
APICallback* parseCallback(const engine::Dictionary* json);
/// Null for an empty dictionary too.
Settings* parseSettings(const engine::Dictionary* json);

/// What a mission in this state has to show. One that ended without a win shows nothing.
std::optional<PopupType> getPopupType(MissionStatus status);

}  // namespace Model

}  // namespace BoosterMultiplier
