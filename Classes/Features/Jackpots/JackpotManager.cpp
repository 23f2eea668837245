/*
 * Keeps the latest known state of each jackpot under its key and tells the observers when one
 * changes. Jackpots from polls, spins and gameplay data all pass through updateJackpots, which
 * compares them with the held ones. A changed cycle id leads to one more request for those keys,
 * and the winners in an answer join a queue that is announced with pauses. Polling uses one
 * scheduled selector and one set of keys, so a start for one place first ends that for another.
 */
#include "Classes/Features/Jackpots/JackpotManager.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Model/Games/GameZone.h"
#include "Classes/Model/Games/JackpotWinner.h"
#include "Classes/Model/Rounds/Gameplay.h"
#include "Classes/Model/Rounds/PlayLotteryCallback.h"
#include "Classes/Server/TournamentServices.h"
#include "Classes/Utils/Objects/Delegates.h"
#include "Engine/Base/Random.h"
#include "Engine/Director/Director.h"
#include "Engine/Scheduler/Scheduler.h"

using engine::Array;

namespace {

constexpr double soon = 0.001;

engine::Scheduler* scheduler() {
    return engine::Director::sharedDirector()->getScheduler();
}

}  // namespace

// Without an earlier payout the counting begins one percent below the present one: 1000000 starts
// at 990000.
double JackpotManager::startPayoutValue(const Jackpot* jackpot) {
    const long long previous = jackpot->getPreviousPayout();
    return previous > 0 ? static_cast<double>(previous) : 0.99 * static_cast<double>(jackpot->getPayout());
}

Jackpot* JackpotManager::getJackpot(TextView key) const {
    const auto found = jackpots.find(key);
    return found == jackpots.end() ? nullptr : found->second.getObject();
}

// ---- Polling

void JackpotManager::startJackpotsPollingForLobby() {
    stopJackpotsPolling();
    pollKeys = nullptr;
    startJackpotPolling(soon);
}

void JackpotManager::startJackpotsPollingForGame(const GameZone* zone) {
    stopJackpotsPolling();
    pollKeys = nullptr;
    const auto* data = zone ? zone->getZoneData() : nullptr;
    const auto* keys = data ? data->getJackpots() : nullptr;
    // A game without jackpots schedules nothing.
    if (!keys || keys->isEmpty())
        return;
    pollKeys = static_cast<Array*>(keys->copyWithZone());
    // The first request waits a whole interval of 60 seconds here, while the lobby and a resumed
    // poll ask almost at once.
    startJackpotPolling(getPollingInterval());
}

void JackpotManager::stopJackpotsPolling() {
    scheduler()->unscheduleSelector(&JackpotManager::pollJackpotsFromKeysForInfinitePoll, this);
}

void JackpotManager::resumeJackpotsPolling() {
    // Stopping leaves pollKeys as they are, and so the same jackpots are asked for again.
    stopJackpotsPolling();
    startJackpotPolling(soon);
}

void JackpotManager::startJackpotPolling(double delay) {
    scheduler()->scheduleSelector(&JackpotManager::pollJackpotsFromKeysForInfinitePoll, this, getPollingInterval(),
                                  engine::Scheduler::forever, delay, false);
}

void JackpotManager::getJackpotInfo(Array* keys) {
    locator()->getRemoteEngineServices()->getGetJackpotInfoService()->pollJackpotsInfo(
        keys, DELEGATE(this, updatedJackpotsReceived));
}

void JackpotManager::updatedJackpotsReceived(GetJackpotInfoResult* result) {
    // A failed answer changes nothing, and the next poll asks again.
    if (!result || !result->isSuccess())
        return;
    updateJackpots(result->getJackpots());
    handleLastJackpotWinners(result->getJackpotWinners());
}

// ---- Jackpots

void JackpotManager::updateJackpotsFromPlayLotteryCallback(const PlayLotteryCallback* result) {
    if (result)
        updateJackpots(result->getJackpots());
}

void JackpotManager::updateJackpotsFromGameplayData(const GameplayData* data) {
    if (data)
        updateJackpots(data->getJackpots());
}

void JackpotManager::updateJackpots(const Array* newJackpots) {
    if (!newJackpots)
        return;
    auto* restarted = Array::create();
    // The keys are gathered first, so that several restarted jackpots cost one request. Its answer
    // comes back through here, but by then the new cycle is the held one, so it does not ask again
    // unless the cycle has changed once more.
    for (unsigned i = 0; auto* jackpot = newJackpots->at<Jackpot>(i); ++i)
        if (updateJackpot(jackpot))
            restarted->addObject(jackpot->getKey());
    if (!restarted->isEmpty())
        getJackpotInfo(restarted);  // somebody has won them, and the server tells who
}

bool JackpotManager::updateJackpot(Jackpot* jackpot) {
    // An unknown key gets an empty entry here, which is filled below. The strong pointer to the
    // previous jackpot keeps it alive for the observers after the entry is overwritten.
    auto& held = jackpots[std::string(TextView(jackpot->getKey()))];
    const StrongPointer<Jackpot> previous = held;
    if (previous && previous->isEqual(jackpot))
        return false;
    // This is where startPayoutValue gets its beginning: after 5000 and then 5200, the counting
    // runs from 5000.
    if (previous)
        jackpot->setPreviousPayout(previous->getPayout());
    held = jackpot;
    observers.notify(&JackpotObserver::onJackpotUpdated, previous.getObject(), jackpot);
    // A jackpot seen for the first time has no earlier cycle and does not count as restarted.
    return previous && !areEqual(previous->getCycleId(), jackpot->getCycleId());
}

Jackpot* JackpotManager::getWinningJackpot(const PlayLotteryCallback* result) const {
    const auto* played = result ? result->getJackpots() : nullptr;
    for (unsigned i = 0; auto* jackpot = played ? played->at<Jackpot>(i) : nullptr; ++i)
        if (jackpot->hasUserWonThisJackpot())
            return jackpot;
    return nullptr;
}

// ---- Winners

void JackpotManager::handleLastJackpotWinners(const Array* winners) {
    if (!winners || winners->isEmpty())
        return;
    // While winners are still waiting, the timer brings the next one, so new ones just line up
    // behind them.
    const bool isFree = pendingWinners.empty();
    for (unsigned i = 0; auto* winner = winners->at<JackpotWinner>(i); ++i)
        pendingWinners.emplace_back(winner);
    if (isFree)
        handleNextJackpotWinner();
}

void JackpotManager::handleNextJackpotWinner(float) {
    if (pendingWinners.empty())
        return;
    observers.notify(&JackpotObserver::onSomeoneWonJackpot, pendingWinners.front().getObject());
    // Removed only after the observers have been told, so winners that arrive during the call find
    // the queue occupied and do not start a second round.
    pendingWinners.pop_front();
    if (pendingWinners.empty())
        return;
    // Between 4.1 and 4.5 seconds, in steps of a tenth.
    const double pause = 4 + static_cast<double>(engine::lrand48() % 5 + 1) / 10;
    scheduler()->unscheduleSelector(&JackpotManager::handleNextJackpotWinner, this);
    scheduler()->scheduleSelectorOnce(&JackpotManager::handleNextJackpotWinner, this, pause, false);
}
