/*
 * Remembers for each player and game what the server may not have heard of, and tells it again.
 * Three outboxes share one kind of key, the zone number with the stored user id: rewards, picks,
 * and marks for bonus games seen to their end. The send and expect methods make entries, the end
 * methods pass on the answers, and settle() goes through what is due, except for the open round.
 */
#include "Classes/Server/UnsettledWins.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Server/BonusServices.h"
#include "Classes/Server/SpinServices.h"
#include "Classes/Utils/Objects/ClosureDelegate.h"

using engine::String;

static IocContainer_::RemoteEngineServices* services() {
    return locator()->getRemoteEngineServices();
}

UnsettledWins::Round UnsettledWins::roundIn(int zoneId) {
    return {locator()->getActivePlayerService()->getUserIdThreadSafe(), zoneId};
}

// ---- What is kept

static Outbox::Entry* find(const Outbox& outbox, const UnsettledWins::Round& round) {
    const String zone(std::to_string(round.zoneId));
    return outbox.find(&zone, OwningPlayer::stored(round.userId));
}

// Reuses the entry of the round, so that repeated calls don't pile up entries for the same game.
static Outbox::Entry* keep(Outbox& outbox, const UnsettledWins::Round& round) {
    auto* entry = find(outbox, round);
    return entry ? entry : outbox.add(String::create(std::to_string(round.zoneId)), OwningPlayer::stored(round.userId));
}

// Picks and the mark of an ended bonus game are forgotten on entering; a reward entry stays.
void UnsettledWins::enter(const Round& round) {
    open = round;
    bonusSettled(round);
}

void UnsettledWins::retry() {
    rewards.retryRefused();
    picks.retryRefused();
}

// Nothing is sent here: the entry is made and at once ended as unheard.
void UnsettledWins::expectReward(const Round& round) {
    rewards.end(keep(rewards, round), Outbox::Answer::Unheard);
}

void UnsettledWins::sendReward(const Round& round) {
    Outbox::send(keep(rewards, round));
}

void UnsettledWins::endReward(const Round& round, Outbox::Answer answer) {
    if (auto* reward = find(rewards, round))
        rewards.end(reward, answer);
}

/// One that was lost stays so, whatever becomes of the next.
void UnsettledWins::sendPick(const Round& round) {
    if (!find(picks, round))
        Outbox::send(keep(picks, round));
}

// A taken answer clears the round only when it is for the last pick and the entry is still under
// way. An entry that an earlier answer has ended therefore outlives a later success.
void UnsettledWins::endPick(const Round& round, Outbox::Answer answer, bool isLast) {
    auto* pick = find(picks, round);
    if (pick && answer != Outbox::Answer::Taken)
        picks.end(pick, answer);
    else if (pick && pick->isUnderWay() && isLast)
        bonusSettled(round);
}

// Without a kept pick there is nothing to report, so no mark is made.
void UnsettledWins::endBonus(const Round& round) {
    if (find(picks, round))
        keep(endedBonuses, round);
}

void UnsettledWins::endBonusReport(const Round& round, Outbox::Answer answer) {
    if (answer == Outbox::Answer::Taken)
        bonusSettled(round);
    else if (auto* pick = find(picks, round))
        picks.end(pick, answer);
}

// Both go together: a mark left behind would make lost picks of the next bonus game look like
// those of a finished one.
void UnsettledWins::bonusSettled(const Round& round) {
    picks.remove(find(picks, round));
    endedBonuses.remove(find(endedBonuses, round));
}

bool UnsettledWins::hasLostBonus(const Round& round) const {
    const auto* pick = find(picks, round);
    return pick && Outbox::isDue(pick) && find(endedBonuses, round);
}

// ---- Settling

bool UnsettledWins::settle() {
    // While one of these services is busy, nothing more is sent, and the caller is told to wait.
    auto* settlements = services()->getSettleGameLotteryRewardService();
    if (settlements->isBusy() || services()->getSettleBonusService()->isBusy() ||
        services()->getPlayLotteryService()->isReporting())
        return true;
    bool isAsking = false;
    // The entry's text is the zone number that keep() wrote; roundIn() adds the current player to
    // it.
    for (const auto& reward : rewards.getDue())
        if (const auto round = roundIn(reward->getText()->intValue()); round != open) {
            isAsking = true;
            settlements->settleGameLotteryReward(round.zoneId, nullptr);
        }
    for (const auto& pick : picks.getDue())
        if (const auto round = roundIn(pick->getText()->intValue()); round != open && hasLostBonus(round)) {
            isAsking = true;
            reportBonus(round);
        }
    if (isAsking)
        locator()->getActivePlayerService()->missAnswer();  // whatever has come since lacks these wins
    return isAsking;
}

void UnsettledWins::reportBonus(const Round& round) {
    using Answered = ClosureDelegate<PlayLotteryResult*, engine::Dictionary*>;
    // The closure holds this object until the answer is in, and has its own copy of the round, as
    // another game may be open by then.
    auto* answered = Answered::create([held = StrongPointer(this), round](const PlayLotteryResult* result, auto*) {
        held->endBonusReport(round, Outbox::answerOf(result));
    });
    services()->getPlayLotteryService()->reportIncompleteRound(round.zoneId, answered);
}
