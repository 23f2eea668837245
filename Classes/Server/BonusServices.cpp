/*
 * Reads the answers to bonus, coupon and gift calls into their results and sends the requests that
 * need some preparation. The read methods parse the text and, for most results, mark a missing
 * value as a failure. Settling a bonus also keeps a queue: settleBonus adds a round and complete
 * takes one off, so both must run equally often and in the same order.
 */
#include "Classes/Server/BonusServices.h"

#include "Classes/Model/Messages/EventMessagesRelay.h"
#include "Classes/Model/Parsers/BonusLotteryParsers.h"
#include "Classes/Model/Parsers/HiddenGiftParser.h"
#include "Classes/Model/Parsers/PlayerParser.h"
#include "Classes/Model/Parsers/PublishCouponParser.h"
#include "Classes/Server/Analytics/VizidTracker.h"
#include "Classes/Server/GameEngine.h"

using engine::String;
using Code = ServerAPIResultCode;

void DailyBonusService::playDailyBonus(Delegate* delegate) {
    const String name("DailyBounsLoginClasicSlot");
    call(Methods::PLAY_DAILY_BONUS, Factory::createDailyBonusBody(&name), delegate);
}

/// The lottery and its player.
template <class Result>
static void readLottery(Result* result, const String* text) {
    // The lottery is set even if it is null; the code NotParsed then tells that there is no player
    // either.
    auto* lottery = GameLotteryParser::parse(text);
    result->setGameLotteryCallback(lottery);
    if (lottery)
        result->setPlayer(lottery->getPlayer());
    else
        result->getResultInfo()->setResultCode(Code::NotParsed);
}

/// Popups of what was granted appear at once.
static void showMessagesOf(ZuvPlayer* player) {
    locator()->getEventMessagesRelay()->processArrivedMessages(player);
}

void DailyBonusService::read(DynamicBonusResult* result, const String* text) {
    readLottery(result, text);
}

void DynamicBonusService::read(DynamicBonusResult* result, const String* text) {
    readLottery(result, text);
}

void RouletteBonusService::read(RouletteBonusResult* result, const String* text) {
    readLottery(result, text);
    // Asked only after reading, since readLottery may have turned the result into a failure
    // without a player.
    if (result->isSuccess())
        showMessagesOf(result->getPlayer());
}

// The round is queued and the pick announced before the call, so that complete finds the round at
// the front.
void SettleBonusService::settleBonus(int zoneId, long value, int step, bool flag, Delegate* delegate) {
    lastFlag = flag;
    rounds.push_back(UnsettledWins::roundIn(zoneId));
    locator()->getGameEngine()->getUnsettledWins()->sendPick(rounds.back());
    call(Methods::SETTLE_BONUS, Factory::createSettleBonusBody(zoneId, value, step), delegate);
}

void SettleBonusService::complete(SettleBonusResult* result, const String*) {
    // Needs a queued round. With rounds A, A, B the first answer removes an A and finds another,
    // so it isn't the last; the second finds only B and is.
    const auto round = rounds.front();
    rounds.pop_front();
    const bool isLast = std::ranges::find(rounds, round) == rounds.end();
    locator()->getGameEngine()->getUnsettledWins()->endPick(round, Outbox::answerOf(result), isLast);
}

void SettleBonusService::read(SettleBonusResult* result, const String* text) {
    result->setPlayer(orFail(SettleBonusParser::parse(text), result, Code::EmptyResponse));
}

void SettleAdService::read(SettleBonusResult* result, const String* text) {
    result->setPlayer(orFail(SettleBonusParser::parse(text), result, Code::EmptyResponse));
}

// The answer is a bare word, not a player: anything but exactly "true" fails, and success sets no
// player.
void OpenBonusDistributionList::read(SettleBonusResult* result, const String* text) {
    if (!text || text->getText() != "true")
        fail(result, Code::EmptyResponse);
}

void SettleBonusDistributionList::read(SettleBonusResult* result, const String* text) {
    result->setPlayer(orFail(PlayerParser::parse(text), result, Code::EmptyResponse));
}

// ---- Coupons and hidden gifts

void PublishCouponService::read(PublishCouponResult* result, const String* text) {
    result->setGameCouponPublish(orFail(PublishCouponParser::parse(text), result, Code::EmptyResponse));
}

void ClaimCouponService::claimCoupon(const GameCouponPublish* coupon, Delegate* delegate) {
    const auto* guid = coupon ? coupon->getGuid() : nullptr;
    if (!guid || guid->isEmpty())
        return engine::log("%s error: coupon.guid isEmpty!", __PRETTY_FUNCTION__);
    // Kept for complete, which tells the analytics whose coupon it was.
    publisherId = coupon->getUserId();
    call(Methods::CLAIM_COUPON_BY_GUID, Factory::createClaimCouponBody(guid), delegate, coupon->getAction());
}

void ClaimCouponService::read(ClaimCouponResult* result, const String* text) {
    auto* coupon = orFail(PublishCouponParser::parseGameCouponEntry(text ? text->getCString() : nullptr), result,
                          Code::EmptyResponse);
    result->setGameCoupon(coupon);
    // Without a coupon there is no player to take over and there are no messages to show.
    if (!coupon)
        return;
    result->setPlayer(coupon->getPlayer());
    showMessagesOf(coupon->getPlayer());
}

// The coupon is passed on as it stands, null if none could be read.
void ClaimCouponService::complete(ClaimCouponResult* result, const String*) {
    getVizidTracker()->trackCouponEvent(publisherId, result->getGameCoupon());
}

void HiddenGiftService::read(ClaimHiddenGiftResult* result, const String* text) {
    const auto* json = jsonObjectFrom(text ? text->getCString() : nullptr);
    result->setGift(HiddenGiftParser::parse(json));
    // A gift without a "Player" entry leaves the result's player unset, and that isn't treated as
    // a failure.
    if (AbstractJsonParser::hasKey(json, "Player"))
        result->setPlayerPOCO(PlayerParser::parse(json, "Player"));
}
