#pragma once

#include <vector>

#include "Classes/Model/GameEntity.h"
#include "Classes/Model/Player/PunchReward.h"
#include "Engine/Math/Geometry.h"

// The player's punch-card programme as the server sees it: purchases punch the active card, finished cards fill
// collections. The client changes none of it; each player update brings a new programme.

/// What the cards and the collections have in common.
class PunchProgramEntity : public engine::Object, public JsonReadable {
public:
    void readFromJson(const engine::Dictionary* dictionary) override;
    bool isEqual(const engine::Object* other) const override;

    PLAIN_VALUE(int, Id, -1)
    PLAIN_OBJECT(engine::String, Name)
    PLAIN_VALUE(int, Position, -1)

protected:
    /// `idKey` is the id's own key in JSON; where it is missing, "Id" counts.
    explicit PunchProgramEntity(const char* idKey) : idKey(idKey) {}

private:
    const char* idKey;
};

/// One card of a collection.
class PunchCard : public PunchProgramEntity {
public:
    static PunchCard* create() { return engine::autoreleased(new PunchCard); }
    PunchCard() : PunchProgramEntity("PunchCardId") {}
    SHALLOW_COPY(PunchCard)
    void readFromJson(const engine::Dictionary* dictionary) override;
    bool isEqual(const engine::Object* other) const override;

    int getCardId() const { return getId(); }
    void setCardId(int id) { setId(id); }

    PLAIN_FLAG(Special, false)
    PLAIN_FLAG(CardFinished, false)
};

/// The periods of the active card. Only one of them is on at a time; an expired card is in none.
class PunchExpiration : public engine::Object {
public:
    enum class Section { None = -1, Standard = 1, Extension, ExtensionPurchaseLimitation, Final, Expired };

    static PunchExpiration* create() { return engine::autoreleased(new PunchExpiration); }
    SHALLOW_COPY(PunchExpiration)
    void readFromJson(const engine::Dictionary* dictionary);

    Section getCuttentExpirationSection() const;
    double getCuttentExpirationSecondsLeft() const;

    PLAIN_VALUE(bool, IsExpired, false)
    PLAIN_VALUE(bool, IsInStandard, false)
    PLAIN_VALUE(double, StandardSecondsLeft, 0)
    PLAIN_VALUE(bool, IsInExtension, false)
    PLAIN_VALUE(double, ExtensionSecondsLeft, 0)
    PLAIN_VALUE(bool, ShowExtensionAcknowledgment, false)
    PLAIN_VALUE(bool, IsInExtensionPurchaseLimitation, false)
    PLAIN_VALUE(double, ExtensionPurchaseLimitationSecondsLeft, 0)
    PLAIN_VALUE(bool, ShowExtensionPurchaseLimitationAcknowledgment, false)
    PLAIN_VALUE(bool, IsInFinal, false)
    PLAIN_VALUE(double, FinalSecondsLeft, 0)
    PLAIN_VALUE(double, FinalPeriodDurationSeconds, 0)
    PLAIN_VALUE(bool, ShowFinalAcknowledgment, false)
};

/// The card that the player is punching now.
class ActivePunchCard : public PunchCard {
public:
    static ActivePunchCard* create() { return engine::autoreleased(new ActivePunchCard); }
    engine::Object* copyWithZone() const override;
    void readFromJson(const engine::Dictionary* dictionary) override;
    bool isEqual(const engine::Object* other) const override;

    PLAIN_OBJECT(engine::String, Title)
    PLAIN_VALUE(int, PunchCollectionId, 0)
    PLAIN_VALUE(int, PunchesCompleted, 0)
    PLAIN_VALUE(int, MiddlePunch, 0)  // the number of punches that wins the middle prize
    PLAIN_VALUE(bool, IsMiddleCompleted, false)
    PLAIN_VALUE(bool, IsMiddleSettled, false)
    PLAIN_VALUE(int, FinalPunch, 0)  // the same for the final prize
    PLAIN_VALUE(bool, IsFinalCompleted, false)
    PLAIN_VALUE(bool, IsFinalSettled, false)
    PLAIN_VALUE(int, SpecialCardExtraPercent, 0)
    PLAIN_OBJECT(PunchReward, MiddleReward)
    PLAIN_OBJECT(PunchReward, FinalReward)
    PLAIN_OBJECT(PunchExpiration, Expiration)
};

/// One collection of cards.
class PunchCollection : public PunchProgramEntity {
public:
    static PunchCollection* create() { return engine::autoreleased(new PunchCollection); }
    PunchCollection() : PunchProgramEntity("PunchCollectionId") {}
    engine::Object* copyWithZone() const override;
    void readFromJson(const engine::Dictionary* dictionary) override;
    bool isEqual(const engine::Object* other) const override;

    int getPunchCollectionId() const { return getId(); }
    void setPunchCollectionId(int id) { setId(id); }

    PLAIN_OBJECT(engine::String, Title)
    PLAIN_OBJECT(engine::String, Path)  // of its pictures on the server
    PLAIN_FLAG(Completed, false)
    PLAIN_FLAG(Settled, false)    // the mega prize is collected
    PLAIN_FLAG(Available, false)  // can still be drawn
    PLAIN_OBJECT(PunchReward, CollectionReward1)
    PLAIN_OBJECT(PunchReward, CollectionReward2)
    PLAIN_OBJECT(PunchReward, CollectionReward3)
    PLAIN_OBJECT(engine::Array, PunchCards)
};

/// The last punch, for analytics.
class PunchTrackingLastPunch : public engine::Object, public JsonReadable {
public:
    static PunchTrackingLastPunch* create() { return engine::autoreleased(new PunchTrackingLastPunch); }
    SHALLOW_COPY(PunchTrackingLastPunch)
    void readFromJson(const engine::Dictionary* dictionary) override;
    bool isEqual(const engine::Object* other) const override;

    PLAIN_VALUE(int, PunchId, 0)
    PLAIN_OBJECT(engine::String, PunchTime)
    PLAIN_VALUE(bool, IsMiddle, false)
    PLAIN_VALUE(bool, IsFinal, false)
    PLAIN_VALUE(long long, Coins, 0)
    PLAIN_VALUE(double, PaidUSD, 0)
    PLAIN_VALUE(int, PlatformId, 0)
    PLAIN_OBJECT(engine::String, InternalOrderId)
    PLAIN_VALUE(int, PunchTrigger, 0)
    PLAIN_VALUE(bool, IsSequenced, false)
};

/// The programme's counters, for analytics. Dates are in milliseconds since 1970.
class PunchTracking : public engine::Object, public JsonReadable {
public:
    static PunchTracking* create() { return engine::autoreleased(new PunchTracking); }
    engine::Object* copyWithZone() const override;
    void readFromJson(const engine::Dictionary* dictionary) override;
    bool isEqual(const engine::Object* other) const override;

    PLAIN_VALUE(int, ActiveCardId, 0)
    PLAIN_VALUE(int, ActiveCardPolicyId, 0)
    PLAIN_VALUE(int, ActiveCollectionId, 0)
    PLAIN_VALUE(bool, IsActiveCardSpecial, false)
    PLAIN_VALUE(int, ActiveCardCompletedPunches, 0)
    PLAIN_VALUE(long long, ActiveCardStartDate, 0)
    PLAIN_VALUE(long long, ActiveCardFirstPunchDate, 0)
    PLAIN_VALUE(int, TotalCardsCompletedPunches, 0)
    PLAIN_VALUE(int, CompletedCollectionsCount, 0)
    PLAIN_VALUE(int, CompletedCardsCount, 0)
    PLAIN_VALUE(int, ExpiredCardsCount, 0)
    PLAIN_VALUE(double, PeriodSecondsLeft, 0)
    PLAIN_OBJECT(engine::String, Period)
    PLAIN_VALUE(long long, PeriodExpirationDate, 0)
    PLAIN_VALUE(int, StandardPeriodDurationSeconds, 0)
    PLAIN_VALUE(int, ExtensionPeriodDurationSeconds, 0)  // the server doesn't send it
    PLAIN_VALUE(int, GracePeriodDurationSeconds, 0)
    PLAIN_VALUE(int, PurchaseLimitationPeriodDurationSeconds, 0)
    PLAIN_VALUE(int, FinalPeriodDurationSeconds, 0)
    PLAIN_VALUE(bool, ActiveCardIsExpired, false)
    PLAIN_VALUE(int, ActiveCardFreePunches, 0)
    PLAIN_VALUE(int, ActiveCardDepositPunches, 0)
    PLAIN_VALUE(int, ActiveCardManualPunches, 0)
    PLAIN_OBJECT(PunchTrackingLastPunch, LastPunch)
};

/// How many punches a purchase earns.
class PunchProgramPolicy : public engine::Object, public JsonReadable {
public:
    static PunchProgramPolicy* create() { return engine::autoreleased(new PunchProgramPolicy); }
    SHALLOW_COPY(PunchProgramPolicy)
    void readFromJson(const engine::Dictionary* dictionary) override;
    bool isEqual(const engine::Object* other) const override;

    PLAIN_VALUE(int, PunchPolicyId, 0)
    PLAIN_VALUE(double, MinPackValue, 0)
    // From each of these values on, in dollars and ascending, as many punches.
    PLAIN_VALUE(std::vector<double>, MultiMinPackValues, {})
    PLAIN_VALUE(std::vector<int>, MultiMinPackPunches, {})
};

/// The whole programme.
class PunchProgram : public engine::Object, public JsonReadable {
public:
    static PunchProgram* create() { return engine::autoreleased(new PunchProgram); }
    /// Without the policy and the tracking.
    engine::Object* copyWithZone() const override;
    void readFromJson(const engine::Dictionary* dictionary) override;
    bool isEqual(const engine::Object* other) const override;

    PLAIN_OBJECT(ActivePunchCard, ActivePunchCard)
    PLAIN_FLAG(Welcome, false)
    PLAIN_VALUE(int, TotalCardsCompleted, 0)
    PLAIN_OBJECT(PunchReward, ComboReward)
    PLAIN_FLAG(ComboPrizeEligible, false)
    PLAIN_FLAG(ComboPrizeSettled, false)
    PLAIN_FLAG(CardsToDrawExist, false)
    PLAIN_FLAG(DrawEligible, false)
    PLAIN_VALUE(int, ErrorCode, 0)  // above 0 when the server refused the last operation
    PLAIN_OBJECT(PunchProgramPolicy, PunchPolicy)
    PLAIN_OBJECT(PunchTracking, PunchTracking)
    PLAIN_OBJECT(engine::Array, PunchCollections)
};

/// Where the punch stamp goes on the buttons of the store; set once it has been read.
class PunchAutoStampConfig : public engine::Object, public JsonReadable {
public:
    static PunchAutoStampConfig* create() { return engine::autoreleased(new PunchAutoStampConfig); }
    void readFromJson(const engine::Dictionary* dictionary) override;

    float getSizeFactor() const { return sizeFactor; }
    engine::Point getOffsetFactor() const { return offsetFactor; }
    engine::Point getRefButtonAnchor() const { return refButtonAnchor; }
    engine::String* getSkinName() const { return skinName; }

private:
    float sizeFactor = -1;
    engine::Point offsetFactor;
    engine::Point refButtonAnchor;
    StrongPointer<engine::String> skinName;
};
