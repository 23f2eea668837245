/*
 * Wraps each server call that grants a bonus, an advert reward, a coupon or a gift in a small
 * service of its own. A service gives its name and options to the common base, sends a body built
 * by Factory, and fills its typed result in read. SettleBonusService and ClaimCouponService also
 * keep state from the request until complete uses it, so the order of their calls matters; the
 * others hold nothing of their own between calls.
 */
#pragma once

#include <deque>

#include "Classes/Model/Results/CallResults.h"
#include "Classes/Server/TypedServerAPIService.h"
#include "Classes/Server/UnsettledWins.h"

// What credits the player outside of spins.

class DailyBonusService : public TypedServerAPIService<DynamicBonusResult> {
public:
    // The only service here that switches on reportsConnectionIssues, which is a member of the
    // base and not one of the options.
    DailyBonusService()
        : TypedServerAPIService({.name = "DailyBonusService", .failureReport = "daily bonus collect failed"}) {
        reportsConnectionIssues = true;
    }
    void playDailyBonus(Delegate* delegate);

private:
    void read(DynamicBonusResult* result, const String* text) override;
};

// Reads the same kind of lottery answer as the daily bonus, but the caller chooses the bonus,
// where the daily one sends a fixed name.
class DynamicBonusService : public TypedServerAPIService<DynamicBonusResult> {
public:
    DynamicBonusService()
        : TypedServerAPIService({.name = "DynamicBonusService", .failureReport = "dynamic bonus collect failed"}) {}
    void playDynamicBonus(const String* bonus, Delegate* delegate) {
        call(Methods::PLAY_DYNAMIC_BONUS, Factory::createDynamicBonusBody(bonus), delegate);
    }

private:
    void read(DynamicBonusResult* result, const String* text) override;
};

// Reads a lottery as the two services above do, and after a success also has the player's newly
// arrived messages processed.
class RouletteBonusService : public TypedServerAPIService<RouletteBonusResult> {
public:
    RouletteBonusService()
        : TypedServerAPIService({.name = "RouletteBonusService", .failureReport = "special bonus collect failed"}) {}
    /// A second value of 0 isn't sent.
    void playRouletteBonus(int first, long second, Delegate* delegate) {
        call(Methods::PLAY_ROULETTE_BONUS, Factory::createPlayRouletteBonus(first, second), delegate);
    }

private:
    void read(RouletteBonusResult* result, const String* text) override;
};

/// The end of a bonus game.
class SettleBonusService : public TypedServerAPIService<SettleBonusResult> {
public:
    SettleBonusService()
        : TypedServerAPIService(
              {.name = "SettleBonusService", .failureReport = "settle bonus failed", .reportsUnreadable = true}) {}
    /// With the flag set, failures don't lead to a new login.
    void settleBonus(int zoneId, long value, int step, bool flag, Delegate* delegate);
    using ServerAPIService::isBusy;

private:
    void read(SettleBonusResult* result, const String* text) override;
    // Ends the pick at the front of the queue, so it relies on answers coming in the order of the
    // calls.
    void complete(SettleBonusResult* result, const String* text) override;
    // Looked up when a failure is handled, not when the request is sent.
    bool shouldReloginOnFailure() const override { return !lastFlag; }

    // Each settleBonus overwrites it, so it belongs to the latest call and not to the round at the
    // front.
    bool lastFlag = false;
    // Grows by one with each settleBonus and shrinks by one with each complete. A round can stand
    // here several times, once for each pick still unanswered.
    std::deque<UnsettledWins::Round> rounds;  // of the picks; the first one is on its way
};

/// The reward for a video advert.
class SettleAdService : public TypedServerAPIService<SettleBonusResult> {
public:
    // Switches relogins off, where the other settling services leave that option at its default.
    SettleAdService()
        : TypedServerAPIService({.name = "SettleAdService",
                                 .failureReport = "settle ad reward failed",
                                 .reportsUnreadable = true,
                                 .relogins = false}) {}
    void settleAdReward(int channelId, const String* token, const String* extra, Delegate* delegate) {
        call(Methods::SETTLE_AD_REWARD, Factory::createSettleAdRewardBody(channelId, token, extra), delegate);
    }

private:
    void read(SettleBonusResult* result, const String* text) override;
};

// Shares its result type with the settling services, but the answer only confirms the opening.
// Don't expect a player in the result.
class OpenBonusDistributionList : public TypedServerAPIService<SettleBonusResult> {
public:
    OpenBonusDistributionList()
        : TypedServerAPIService(
              {.name = "OpenBonusDistributionList", .failureReport = "open bonus failed", .reportsUnreadable = true}) {}
    void openBonusDistributionList(const String* listId, Delegate* delegate) {
        call(Methods::OPEN_BONUS_DISTRIBUTION_LIST, Factory::createBonusDistributionListRequestBody(listId), delegate);
    }

private:
    void read(SettleBonusResult* result, const String* text) override;
};

// Sends the same body as opening does, built from the list's id, to another method; here the
// answer is the player, and a missing one is a failure.
class SettleBonusDistributionList : public TypedServerAPIService<SettleBonusResult> {
public:
    // The failure report has the same text as that of SettleBonusService, so only the name tells
    // the two apart.
    SettleBonusDistributionList()
        : TypedServerAPIService({.name = "SettleBonusDistributionList",
                                 .failureReport = "settle bonus failed",
                                 .reportsUnreadable = true}) {}
    void settleBonusDistributionList(const String* listId, Delegate* delegate) {
        call(Methods::SETTLE_BONUS_DISTRIBUTION_LIST, Factory::createBonusDistributionListRequestBody(listId),
             delegate);
    }

private:
    void read(SettleBonusResult* result, const String* text) override;
};

// ---- Coupons and hidden gifts

class PublishCouponService : public TypedServerAPIService<PublishCouponResult> {
public:
    // Gives no failureReport, and neither do the two services below.
    PublishCouponService() : TypedServerAPIService({.name = "PublishCouponService", .relogins = false}) {}
    void publishCoupon(const String* coupon, Delegate* delegate) {
        call(Methods::PUBLISH_COUPON, Factory::createPublishCouponBody(coupon), delegate);
    }

private:
    void read(PublishCouponResult* result, const String* text) override;
};

// Claims by the coupon's guid and reports the claim to the analytics when it completes.
class ClaimCouponService : public TypedServerAPIService<ClaimCouponResult> {
public:
    ClaimCouponService() : TypedServerAPIService({.name = "ClaimCouponService", .relogins = false}) {}
    /// Without a guid nothing is sent, and the delegate isn't called.
    void claimCoupon(const GameCouponPublish* coupon, Delegate* delegate);

private:
    void read(ClaimCouponResult* result, const String* text) override;
    void complete(ClaimCouponResult* result, const String* text) override;

    // Of the last claim that was sent. A claim refused for its missing guid leaves it alone, while
    // a new one replaces it even if the former is unanswered.
    long long publisherId = 0;
};

// Leaves relogins at its default, unlike the two coupon services. The player in the result is
// optional.
class HiddenGiftService : public TypedServerAPIService<ClaimHiddenGiftResult> {
public:
    HiddenGiftService() : TypedServerAPIService({.name = "HiddenGiftService"}) {}
    void claimEntitlementHiddenGift(int giftId, Delegate* delegate) {
        call(Methods::CLAIM_ENTITLEMENT_HIDDEN_GIFT, Factory::createClaimEntitimentHiddenGift(giftId), delegate);
    }

private:
    void read(ClaimHiddenGiftResult* result, const String* text) override;
};
