#pragma once

#include "Classes/Utils/Objects/Properties.h"
#include "Engine/Base/String.h"

/// What a reward consists of, in the order of the server's names. "Wildcard" and "WildCard" are two kinds.
enum class RewardType {
    Credits,
    FreeRounds,
    Rank,
    CreditsByRank,
    CreditsByFormula,
    Punches,
    TurboBonus,
    PremiumXPRatio,
    PremiumTokens,
    PremiumTokensByRank,
    FreeSpins,
    Strike,
    ExtraStrikes,
    Multiplier,
    GameOver,
    RepeatBonus,
    ExtraSelection,
    Selection,
    LevelUp,
    BonusMultiplier,
    Scatter,
    Wildcard,
    WildCard,
    Skip,
    Collect,
    ScatterWildCard,
    ConditionalRoundMultiplier,
    ExtraScatterRounds,
    TotalBetMultiplier,
    BlockingPattern,
    CreditsByDepositMultipliers,
    CreditsPlain,
    CreditsByRankSecondary,
    CreditsByUSD,
    LoyaltyPoints,
    Unknown,
};

/// What everything that grants a reward has beside being an entity: the kind of reward and its value.
///
/// The raw value is what the server sent; the total is what the player gets, scaled by his tier or level.
class RewardProtocol {
public:
    RewardProtocol() = default;
    RewardProtocol(const RewardProtocol&) = default;
    RewardProtocol& operator=(const RewardProtocol&) = default;
    virtual ~RewardProtocol() = default;
    explicit RewardProtocol(RewardType type, double value = 0) : type(type), value(value) {}
    RewardProtocol(engine::String* name, RewardType type, double value) : name(name), type(type), value(value) {}

    /// Unknown for null and for names that aren't exactly in the list.
    static RewardType getRewardTypeFromString(const engine::String* name);
    /// The server's name; "Unknown" for that.
    static engine::String* getStringFromRewardType(RewardType type);
    /// Everything but the actual value.
    static void cloneReward(const RewardProtocol* source, RewardProtocol* target, bool deepCopyName);
    /// Two rewards without a name are unequal, unless they are one.
    static bool areRewardsEqual(const RewardProtocol* one, const RewardProtocol* two);

    engine::String* getRewardTypeString() const { return name; }
    virtual void setRewardTypeString(engine::String* newName) { name = newName; }
    RewardType getRewardType() const { return type; }
    virtual void setRewardType(RewardType newType) { type = newType; }
    double getRewardValue() const { return value; }
    virtual void setRewardValue(double newValue) { value = newValue; }
    /// The value in dollars, where the reward is worth some.
    double getActualRewardValue() const { return actualValue; }
    void setActualRewardValue(double newValue) { actualValue = newValue; }

    /// What the player receives. Kinds that aren't credits count as their value, or as 0 on request.
    long long getTotalRewardValue(bool zeroForOtherKinds) const;
    long long getBaseCalculatedReward() const;
    long long getRewardMultiplier() const;

    bool isFreeCoinsRewardType() const { return isNamed("Credits"); }
    bool isFreeRoundsRewardType() const { return isNamed("FreeRounds"); }
    bool isLevelUpRewardType() const { return isNamed("Rank"); }
    bool isPunchRewardType() const { return isNamed("Punches"); }
    bool isCreditsByRankType() const { return isNamed("CreditsByRank"); }
    bool isCreditsByDepositMultiplierType() const { return isNamed("CreditsByDepositMultipliers"); }
    bool isStrike() const { return isNamed("Strike"); }
    bool isExtraStrikes() const { return isNamed("ExtraStrikes"); }
    bool isMultiplier() const { return isNamed("Multiplier"); }
    bool isGameOver() const { return isNamed("GameOver"); }
    bool isRepeatBonus() const { return isNamed("RepeatBonus"); }
    bool isExtraSelection() const { return isNamed("ExtraSelection"); }
    bool isSelection() const { return isNamed("Selection"); }
    bool isLevelUp() const { return isNamed("LevelUp"); }
    bool isBonusMultiplier() const { return isNamed("BonusMultiplier"); }
    bool isScatter() const { return isNamed("Scatter"); }

private:
    bool isNamed(const char* text) const { return name && name->getText() == text; }

    StrongPointer<engine::String> name;
    RewardType type = RewardType::Unknown;
    double value = 0;
    double actualValue = 0;
};
