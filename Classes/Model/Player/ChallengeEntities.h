#pragma once

#include <vector>

#include "Classes/Model/GameEntity.h"
#include "Classes/Model/RewardProtocol.h"
#include "Classes/Utils/Text/JsonConvertible.h"

/// Timed sets of things to do on the machines. The server owns every number of them.
namespace Challenges {

/// The array's elements up to the first that is no T; none for null.
template <class T>
std::vector<T*> leading(const engine::Array* array) {
    std::vector<T*> elements;
    for (unsigned index = 0; array && index < array->count(); ++index) {
        auto* element = array->at<T>(index);
        if (!element)
            break;
        elements.push_back(element);
    }
    return elements;
}

namespace Model {

/// One thing to do in a challenge.
class ChallengeGoal : public engine::Object, public JsonConvertible {
public:
    static ChallengeGoal* create() { return engine::autoreleased(new ChallengeGoal); }
    void readFromJson(const engine::Dictionary* dictionary) override;
    void writeToJson(engine::Dictionary* dictionary) const override;
    /// Shares nothing with the original.
    engine::Object* copyWithZone() const override;
    bool isEqual(const engine::Object* other) const override;

    /// Whether the target is a number of the player's base bets.
    bool isProgressByBaseBet() const;

    PLAIN_VALUE(long long, Id, -1)
    PLAIN_VALUE(long long, RewardTypeId, -1)
    PLAIN_OBJECT(engine::String, Name)
    PLAIN_OBJECT(engine::String, Title)
    PLAIN_VALUE(long long, ChallengeProfileId, -1)
    PLAIN_VALUE(long long, GoalTypeId, -1)
    PLAIN_OBJECT(engine::String, GoalTypeName)
    PLAIN_VALUE(double, GoalValue, -1)
    PLAIN_OBJECT(engine::String, RewardTypeName)
    PLAIN_VALUE(double, Duration, -1)     // in seconds
    PLAIN_OBJECT(engine::Array, ZoneIds)  // of the games that count, as texts
    PLAIN_OBJECT(engine::String, ClientConfigurationString)
    PLAIN_OBJECT(engine::Object, ClientConfiguration)  // the same, parsed
    PLAIN_VALUE(double, Progress, -1)
    PLAIN_VALUE(double, GoalRequiredBet, -1)  // a smaller bet doesn't count
    PLAIN_VALUE(double, RewardValue, -1)      // before the player's multipliers
    PLAIN_VALUE(double, SecondsLeft, -1)
    PLAIN_FLAG(Ended, false)
    PLAIN_VALUE(double, NormalizedGoalValue, -1)  // the target in the units of the progress; the challenge sets it
};

/// A kind of reward that the catalogue numbers.
class ChallengeRewardType : public engine::Object, public JsonReadable {
public:
    static ChallengeRewardType* create() { return engine::autoreleased(new ChallengeRewardType); }
    void readFromJson(const engine::Dictionary* dictionary) override;
    SHALLOW_COPY(ChallengeRewardType)
    bool isEqual(const engine::Object* other) const override;

    PLAIN_VALUE(long long, Id, -1)
    PLAIN_VALUE(::RewardType, RewardType, ::RewardType::Unknown)
    PLAIN_OBJECT(engine::String, RewardTypeString)
};

enum class ChallengeVisualVersionType {
    Unknown,
    Welcome,
    Info,
    GoalCompletion,
    ChallengeCompletion,
    GoalFailed,
    ChallengeFail,
    Indicator,
    NextOccurrence,
};

/// One look of a challenge: a popup, a banner, or a button on a bar.
class ChallengeVisual : public engine::Object, public JsonConvertible {
public:
    static ChallengeVisual* create() { return engine::autoreleased(new ChallengeVisual); }
    void readFromJson(const engine::Dictionary* dictionary) override;
    void writeToJson(engine::Dictionary* dictionary) const override;
    engine::Object* copyWithZone() const override;
    bool isEqual(const engine::Object* other) const override;

    ChallengeVisualVersionType getChallengeVisualVersionType() const;
    bool isLobbyIndicator() const { return isIndicatorOfType("InLobby"); }
    bool isGameIndicator() const { return isIndicatorOfType("InGameBar"); }
    /// Seconds from the end of a round until the button in the game calms down.
    float getIdleRotationStartDelay() const;

    PLAIN_VALUE(long long, Id, -1)
    PLAIN_VALUE(long long, VisualEventId, -1)
    PLAIN_OBJECT(engine::String, VisualEventName)
    PLAIN_OBJECT(engine::String, VisualEventType)
    PLAIN_VALUE(long long, ChallengeProfileId, -1)
    PLAIN_OBJECT(engine::String, Path)  // of its layout pack
    PLAIN_OBJECT(engine::String, VisualVersion)
    PLAIN_OBJECT(engine::String, Data)  // settings, as JSON

private:
    /// Null for what is no indicator.
    engine::Dictionary* getIndicatorSettings() const;
    bool isIndicatorOfType(const char* type) const;
};

/// One challenge: what the catalogue says of it and, while it runs, how far the player is.
class ChallengeProfile : public engine::Object, public JsonConvertible {
public:
    static ChallengeProfile* create() { return engine::autoreleased(new ChallengeProfile); }
    /// "Goals" changes single goals, found by their ids; "ChallengeGoals" replaces them all.
    void readFromJson(const engine::Dictionary* dictionary) override;
    void writeToJson(engine::Dictionary* dictionary) const override;
    /// Shares nothing with the original.
    engine::Object* copyWithZone() const override;

    /// Takes over how far the player is.
    void mergeActiveProfile(const ChallengeProfile* other);
    /// Comes again after its end.
    bool isChallengeDailyMissionConfig() const;
    /// An offer of the lobby's and the games' buttons; it never has the counter.
    bool isNewChallengeMissionConfig() const;

    PLAIN_VALUE(long long, Id, -1)
    PLAIN_VALUE(long long, RewardTypeId, -1)  // of the grand reward
    PLAIN_OBJECT(engine::String, Name)
    PLAIN_OBJECT(engine::String, Title)
    PLAIN_VALUE(double, Priority, -1)
    PLAIN_VALUE(int, FamilyId, -1)
    PLAIN_OBJECT(engine::String, ClientConfigurationString)
    PLAIN_OBJECT(engine::Object, ClientConfiguration)  // the same, parsed

    // the campaign counter, where the challenge has one
    PLAIN_VALUE(double, IndicatorShowMS, -1)  // how long its ticker stays
    PLAIN_VALUE(double, IndicatorHideMS, -1)  // and stays away
    PLAIN_VALUE(double, IndicatorLargeDisplayMS, -1)
    PLAIN_OBJECT(engine::String, IndicatorCompletionLabel)
    PLAIN_FLAG(IndicatorEnabled, false)
    PLAIN_VALUE(int, IndicatorMode, -1)  // how it shows the goal
    PLAIN_OBJECT(engine::String, IndicatorVisualVersion)
    PLAIN_OBJECT(engine::String, IndicatorPath)
    PLAIN_VALUE(double, IndicatorPriority, -1)

    PLAIN_VALUE(double, Duration, -1)     // in seconds
    PLAIN_OBJECT(engine::Array, ZoneIds)  // of its games
    PLAIN_OBJECT(engine::String, RewardTypeName)
    PLAIN_OBJECT(engine::Array, ChallengeGoals)  // in the order in which they are shown
    PLAIN_OBJECT(engine::Array, ChallengeVisuals)
    PLAIN_VALUE(long long, CurrentGoal, -1)  // the id of the one in play
    PLAIN_VALUE(double, RewardValue, -1)     // before the player's multipliers
    PLAIN_VALUE(double, BaseTotalBet, -1)
    PLAIN_VALUE(double, SecondsLeft, -1)
    PLAIN_VALUE(double, SecondsLeftToNextOccurrence, -1)
    PLAIN_FLAG(Ended, false)

private:
    void updateGoal(const engine::Dictionary* json);
};

/// The catalogue of all challenges that the player can get.
class ChallengeProfilesFull : public engine::Object, public JsonReadable {
public:
    static ChallengeProfilesFull* create() { return engine::autoreleased(new ChallengeProfilesFull); }
    void readFromJson(const engine::Dictionary* dictionary) override;
    SHALLOW_COPY(ChallengeProfilesFull)
    bool isEqual(const engine::Object* other) const override;

    PLAIN_OBJECT(engine::Array, ChallengeProfiles)
    PLAIN_OBJECT(engine::Array, ChallengeRewardTypes)
};

}  // namespace Model

}  // namespace Challenges
