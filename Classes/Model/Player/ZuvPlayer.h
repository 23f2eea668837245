#pragma once

#include "Classes/Model/GameEntity.h"
#include "Classes/Model/Messages/CampaignData.h"
#include "Classes/Model/Player/ActiveBenefits.h"
#include "Classes/Model/Player/ChallengeEntities.h"
#include "Classes/Model/Player/GameData.h"
#include "Classes/Model/Player/PunchProgram.h"

/// The player as the server describes him. Each answer brings a new one; the active player service keeps the current
/// player and tells what has changed.
class ZuvPlayer : public GameEntity {
public:
    SIMPLE_CREATE(ZuvPlayer)

    ZuvPlayer();

    /// Names are never null.
    engine::String* getFullName() const;
    engine::String* getFirstName() const;
    engine::String* getLastName() const;
    void setFullName(engine::String* name);
    void setFirstName(engine::String* name);
    void setLastName(engine::String* name);

    bool isBeginner() const { return getIsNewUser() || getXP() == 0; }
    bool isNewPlayer() const { return isBeginner() && getVisits() == 1; }
    /// The level as a number; 0 without one.
    int getRankNumber() const;

    /// When the player was created, in seconds since 1970.
    double getTimestamp() const { return timestamp; }
    /// True for a copy, false for what the server sent.
    bool isCopied() const { return isCopy; }

    /// Players are the same when their ids are.
    bool isEqual(const engine::Object* other) const override;
    ZuvPlayer* copy() const;
    engine::Object* copyWithZone() const override;

    // The requests whose answers have brought the player, and his balance: later ones have higher numbers. 0 for none.
    PLAIN_VALUE(std::int64_t, Request, 0)
    PLAIN_VALUE(std::int64_t, BalanceRequest, 0)
    void takeBalanceOf(const ZuvPlayer& other);

    // The player in texts, for analytics.
    engine::Dictionary* getPlayerInfo() const;
    engine::Dictionary* getVizidPlayer() const;
    engine::Dictionary* GetMinifiedPlayer() const;

    ENTITY_OBJECT(GameData, GameData)
    PLAIN_OBJECT(ActiveBenefits, ActiveBenefits)
    ENTITY_OBJECT(engine::Dictionary, CampaignDataDict)
    PLAIN_OBJECT(CampaignData, CampaignData)
    PLAIN_OBJECT(PunchProgram, PunchProgram)
    ENTITY_VALUE(long long, UserId, 0)
    ENTITY_VALUE(long long, CrossPlatformUserId, -1)
    ENTITY_VALUE(double, Credits, 0)
    ENTITY_VALUE(double, Points, 0)
    ENTITY_VALUE(double, XP, 0)
    ENTITY_VALUE(double, PointsDaily, 0)
    ENTITY_VALUE(double, PointsWeekly, 0)
    ENTITY_OBJECT(engine::String, Rank)
    ENTITY_OBJECT(engine::String, SmallPicURL)
    ENTITY_OBJECT(engine::String, LargePicURL)
    ENTITY_OBJECT(engine::String, SquarePicURL)
    ENTITY_OBJECT(engine::String, Locale)
    ENTITY_VALUE(long long, SecondsFromLastBonus, 0)
    ENTITY_VALUE(long long, SecondsToNextBonus, 0)
    ENTITY_VALUE(bool, IsNewUser, false)
    ENTITY_VALUE(int, Visits, 0)
    ENTITY_VALUE(bool, IsSCNPromotionEligible, false)  // may see the social-network promotion
    ENTITY_VALUE(int, PurchasedPremiumCount, 0)        // purchases so far
    ENTITY_VALUE(bool, IsDeveloper, false)
    ENTITY_VALUE(long long, SecondsFromCreation, 0)
    ENTITY_VALUE(double, LoyaltyPoints, 0)
    ENTITY_VALUE(int, LoyaltyStatusId, 10)
    ENTITY_VALUE(int, RankStatusId, 10)
    ENTITY_VALUE(double, DepositLast, 0)
    ENTITY_VALUE(double, DepositMax, 0)  // largest deposit; 0 means the player never paid
    ENTITY_VALUE(double, DepositPrevious, 0)
    ENTITY_VALUE(int, DepositsCount, 0)
    ENTITY_OBJECT(engine::String, SCNMemberKey)  // the player's key on the social platform
    ENTITY_OBJECT(engine::String, RegistrationSerial)
    // the player's event messages, ordered by ascending priority, messages of equal priority in the server's order
    ENTITY_OBJECT(engine::Array, Messages)
    ENTITY_OBJECT(engine::Array, SCNActions)
    ENTITY_OBJECT(engine::Array, FavouriteGames)
    ENTITY_OBJECT(engine::Array, TournamentRewards)  // tournament rewards not yet collected
    ENTITY_VALUE(long long, TurboBonusMembershipSecondsLeft, 0)
    ENTITY_VALUE(long long, PremiumXPRationSecondsLeft, 0)
    ENTITY_VALUE(long long, TotalRounds, 0)
    ENTITY_VALUE(long long, EconomyProfileId, -1)
    ENTITY_OBJECT(engine::Array, BetOptions)
    ENTITY_VALUE(long long, DefaultTotalBet, 0)
    ENTITY_OBJECT(engine::Array, ActiveChallenges)
    ENTITY_OBJECT(engine::Array, ActiveChallengesRaw)  // the same array, kept unchanged
    ENTITY_OBJECT(Challenges::Model::ChallengeProfilesFull, ChallengeProfilesFull)
    ENTITY_OBJECT(engine::Array, PendingRequests)   // gifts and requests from friends waiting
    ENTITY_VALUE(bool, PendingPunches, false)       // punches are waiting to be shown
    ENTITY_VALUE(bool, PunchProgramEnabled, false)  // the punch-card programme is on
    ENTITY_VALUE(int, PunchProgramMinRank, 0)       // level from which the programme is offered

private:
    StrongPointer<engine::String> fullName;
    StrongPointer<engine::String> firstName;
    StrongPointer<engine::String> lastName;
    double timestamp;
    bool isCopy = false;
};
