/*
 * Settles rewards for watched adverts with the server and keeps each one in an outbox until its
 * answer is in. settle stores the reward and sends it if it is due, and settleKept goes through
 * those still due. Both use send, whose callback closes the entry according to the answer and
 * starts nextAttempt when the server was not reached.
 */
#include "Classes/Server/AdRewards.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Model/Messages/EventMessage.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Server/BonusServices.h"
#include "Classes/Server/LobbyEngine.h"
#include "Classes/Utils/Device/DeviceManager.h"
#include "Classes/Utils/Objects/ClosureDelegate.h"
#include "Classes/Utils/Objects/LazyService.h"
#include "Classes/Utils/Text/AbstractJsonParser.h"

using engine::Dictionary;
using engine::String;

// settle writes with these keys and send reads with them, so both sides have to stay in step.
static constexpr const char *channelKey = "Channel", *tokenKey = "Token";

AdRewards* AdRewards::shared() {
    return LazyService<AdRewards>::construct();
}

void AdRewards::settle(const EventMessageData* advert, Delegate* delegate) {
    auto* reward = Dictionary::create();
    // The channel goes in as text, and send reads it back as a number.
    reward->setObject(String::create(std::to_string(advert->getAdChannelId())), channelKey);
    reward->setObject(advert->getInternalToken(), tokenKey);
    // Stored before any request is made, so a failed attempt does not lose the reward.
    auto* kept = rewards.add(reward);
    // A reward that is not due stays in the outbox, and the caller is told at once that the server
    // was not reached instead of being left waiting.
    if (Outbox::isDue(kept))
        return send(kept, delegate);
    if (delegate)  // he is just logging in again
        delegate->execute(
            SettleBonusResult::create(ServerAPIResultInfo::create(ServerAPIResultCode::ServerNotReached)));
}

void AdRewards::send(Outbox::Entry* reward, Delegate* delegate) {
    constexpr double secondsBetweenAttempts = 10;
    // The outbox learns of the attempt before the request is made, and so before an answer can end
    // it.
    Outbox::send(reward);
    auto* callbacks = MulticastVoidDelegate1<SettleBonusResult*>::create();
    callbacks->add(ClosureDelegate<SettleBonusResult*>::create(
        [held = StrongPointer(this), reward = StrongPointer(reward)](const SettleBonusResult* result) {
            held->rewards.end(reward, Outbox::answerOf(result));
            // Only a failure to reach the server starts the ten-second wait. Any other failure is
            // an answer, after which the player is fetched afresh.
            if (result->isFailedToReach())
                held->nextAttempt.startOnce(secondsBetweenAttempts);
            else if (!result->isSuccess())
                locator()->getLobbyEngine()->pullPlayer();  // he may have seen its coins
        }));
    callbacks->add(delegate);
    const String noExtra;
    const auto* content = reward->getContent<Dictionary>();
    locator()->getRemoteEngineServices()->getSettleAdService()->settleAdReward(
        AbstractJsonParser::getInt(content, channelKey, 0), AbstractJsonParser::getString(content, tokenKey), &noExtra,
        callbacks);
}

/// Whatever the player has been told of his balance meanwhile was without the reward.
static void showBalance(const SettleBonusResult* result) {
    // Other answers bring no new balance and are dealt with by the callback in send.
    if (result->isSuccess())
        locator()->getActivePlayerService()->updateActivePlayer(result->getPlayer(), false);
}

void AdRewards::settleKept(float) {
    constexpr double untilNextLook = 5;
    // Done before the due rewards are collected, so that refused ones can take part in the same
    // round.
    rewards.retryRefused();
    const auto due = rewards.getDue();
    if (due.empty())
        return;
    // While offline nothing is sent and no attempt is used up; the next look comes after five
    // seconds.
    if (locator()->getDeviceManager()->getInternetConnectionType() == InternetConnectionTypeOffline)
        return nextAttempt.startOnce(untilNextLook);
    // Nobody waits for these answers any more, so each request gets showBalance in place of a
    // caller's delegate.
    for (const auto& reward : due)
        send(reward, ClosureDelegate<SettleBonusResult*>::create(showBalance));
}
