/*
 * Answers questions about the last spin result, the player's session and the free and scatter
 * rounds, and raises game events. Most answers start from getActiveCallback(), which prefers the
 * last callback and falls back on the state kept in the zone the game was opened with, so a
 * restored round can be read like a fresh one. hasIncompleteState() tells the two cases apart. The
 * session, zone and result may each be missing, and the getters then give null, false, 0 or a
 * stated default.
 */
#include "Classes/Play/Rounds/GameplayEngineRounds.h"

#include <cmath>

#include "Classes/App/IocContainer.h"
#include "Classes/Features/Jackpots/JackpotManager.h"
#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Model/Player/GameRank.h"
#include "Classes/Model/Rounds/GameEventsDispatcher.h"
#include "Classes/Model/Rounds/PlayLotteryStep.h"
#include "Classes/Play/Rounds/GameplayLogger.h"
#include "Classes/Utils/Files/LogArchiver.h"
#include "Engine/Base/Log.h"

static ZuvPlayer* activePlayer() {
    return locator()->getActivePlayerService()->getActivePlayer();
}

// A missing array and an empty one count the same, so callers needn't check for null first.
static bool hasElements(const engine::Array* array) {
    return array && !array->isEmpty();
}

void GameplayEngineRounds::dispatchGameEvent(QuellarGameEvent* event) {
    locator()->getGameplayLogger()->addEvent(event);
    if (event->getName()) {
        const std::string line = engine::format("GameplayEngineImpl outcoming (dispatchGameEvent) event: %s",
                                                event->getName()->getCString());
        LogArchiver::saveLog(line.c_str());
        engine::log("%s", line.c_str());
    }
    // The flags are reset before dispatching because events such as ROUND_FAILED belong to the
    // shared event manager; a cancellation left from an earlier dispatch would otherwise still be
    // set.
    event->setCanceled(false);
    event->setCancelPermitted(false);
    GameEventsDispatcher::sharedInstance()->dispatchGameEvent(event);
}

// ---- Where things are

const ZoneData* GameplayEngineRounds::zoneData() const {
    const auto* zone = getGameplay() ? getGameplay()->getGameZone() : nullptr;
    return zone ? zone->getZoneData() : nullptr;
}

PlayerZone* GameplayEngineRounds::openedZone() const {
    const auto* data = getGameplay() ? getGameplay()->getGameplayData() : nullptr;
    return data ? data->getPlayerZone() : nullptr;
}

PlayLotteryCallback* GameplayEngineRounds::getActiveCallback() const {
    // The order matters: the opened zone keeps its state after new results arrive, so it may be
    // asked only while there is no last callback.
    if (getLastCallback())
        return getLastCallback();
    return openedZone() ? openedZone()->getState() : nullptr;
}

// Prefers the zone that came with the result, whose credits are newer than those of the opened
// zone. A result without a zone leaves the opened one in use.
PlayerZone* GameplayEngineRounds::getPlayerZone() const {
    const auto* spin = getActiveCallback();
    return spin && spin->getPlayerZone() ? spin->getPlayerZone() : openedZone();
}

// Unlike getPlayerZone(), this doesn't fall back on the opened zone: without a zone in the result
// there is no player to compare with, and the comparisons below give false.
ZuvPlayer* GameplayEngineRounds::playerOfResult() const {
    const auto* spin = getActiveCallback();
    return spin && spin->getPlayerZone() ? spin->getPlayerZone()->getPLayer() : nullptr;
}

// Becomes false as soon as a last callback is set. While it is true, getActiveCallback() can't be
// null, which isBonusSetteled() and shouldSettleCashBack() rely on when they use the callback
// unchecked.
bool GameplayEngineRounds::hasIncompleteState() const {
    return !getLastCallback() && openedZone() && openedZone()->getState();
}

// ---- The result

double GameplayEngineRounds::getWinValue() const {
    const auto* spin = getActiveCallback();
    const double win = currentRound() ? currentRound()->getWinCount() : 0;
    if (!spin || spin->getBoosterWinValue() <= 0)
        return win;
    engine::log("WIN!");
    // The booster's part comes on top of the round's own count and is rounded alone: 100 with a
    // booster win of 24.6 gives 125.
    return win + std::round(spin->getBoosterWinValue());
}

double GameplayEngineRounds::getBonusWinValue() const {
    const auto* spin = getActiveCallback();
    const double win = currentRound() ? currentRound()->getBonusWinCount() : 0;
    double addition = spin ? spin->getBoosterBonusWinValue() : 0;
    // Without a booster bonus value of its own, the addition is derived from the multiplier: a win
    // of 200 at 1.5 adds 200 * 0.5 = 100, making 300. A multiplier of 1 or less adds nothing,
    // since the check below drops additions that aren't positive.
    if (spin && addition <= 0 && win > 0)
        addition = std::round(win * (spin->getBoosterMultiplier() - 1));
    if (addition <= 0)
        return win;
    engine::log("BONUS_WIN!");
    return win + addition;
}

// Looks at the callback's own win value, not at getWinValue(), so neither the round's count nor
// the booster's part plays a role here.
bool GameplayEngineRounds::hasWon() const {
    const auto* spin = getActiveCallback();
    return spin && spin->getWinValue() > 0;
}

bool GameplayEngineRounds::hasWinningLines() const {
    const auto* spin = getActiveCallback();
    // Returning the pointer covers both cases: null becomes false, and a result with lines of its
    // own becomes true.
    if (!spin || hasElements(spin->getWinningLines()))
        return spin;
    // When the result itself lists no lines, its last matrix state may; earlier states aren't
    // looked at.
    const auto* states = spin->getMatrixStates();
    const auto* last = states ? engine::cast<MatrixState>(states->lastObject()) : nullptr;
    return last && hasElements(last->getWinningLines());
}

bool GameplayEngineRounds::hasGotBonus() const {
    const auto* spin = getActiveCallback();
    return spin && hasElements(spin->getSelectionBonus());
}

bool GameplayEngineRounds::isBonusSetteled() const {
    return hasIncompleteState() && getActiveCallback()->getIsBonusSetteled();
}

bool GameplayEngineRounds::hasGotScatter() const {
    const auto* spin = getActiveCallback();
    return spin && (spin->getScatter() || spin->getScatterFreeGames() > 0);
}

bool GameplayEngineRounds::hasGotWildCard() const {
    const auto* spin = getActiveCallback();
    return spin && spin->hasWildCardWin();
}

bool GameplayEngineRounds::hasMatches() const {
    const auto* spin = getActiveCallback();
    // Only the first step is examined, so matches in later steps don't count.
    const auto* step = spin && spin->getSteps() ? spin->getSteps()->at<PlayLotteryStep>(0) : nullptr;
    return step && step->getMatches() > 0;
}

bool GameplayEngineRounds::hasWonJackpot() const {
    return locator()->getJackpotManager()->hasUserWonAnyOfJackpotsFromPlayLotteryCallback(getActiveCallback());
}

bool GameplayEngineRounds::shouldSettleCashBack() const {
    const auto* spin = getActiveCallback();
    // Evaluated before the null check below, which works because an incomplete state implies a
    // callback. For a fresh result the flag is ignored and the reward counts as unpaid.
    const bool isPaid = hasIncompleteState() && spin->getIsRewardSetteled();  // on an earlier visit
    return spin && spin->getCrossReward() > 0 && !isPaid;
}

// ---- The player of the result

bool GameplayEngineRounds::hasClearedLevel() const {
    const auto *after = playerOfResult(), *now = activePlayer();
    // The rank must also be found in the games bundle. isPlayerSynchronizationNeeded() depends on
    // this, as it takes the bonus from that same lookup without checking it.
    return after && now && after->getRank() && after->getRankNumber() != now->getRankNumber() &&
           locator()->getGamesModel()->getGamesBundle()->getGameRankByUserLevel(after->getRankNumber());
}

bool GameplayEngineRounds::hasChangedLoayltyStatus() const {
    const auto *after = playerOfResult(), *now = activePlayer();
    return after && now && after->getLoyaltyStatusId() != now->getLoyaltyStatusId();
}

bool GameplayEngineRounds::isPlayerSynchronizationNeeded() const {
    // Only a fresh result is compared; a restored state leaves this null, so no synchronization is
    // asked for.
    const auto *after = getLastCallback() ? playerOfResult() : nullptr, *now = activePlayer();
    if (!after || !now)
        return false;
    // Amounts are doubles, so differences below 0.001 count as equal.
    const auto differ = [](double one, double two) { return std::fabs(one - two) >= 0.001; };
    // A new level's bonus is expected in the result's credits but not yet in the active player's:
    // 1000 here plus a bonus of 500 matches 1500 in the result.
    double balance = now->getCredits();
    if (hasClearedLevel())
        balance += static_cast<double>(
            locator()->getGamesModel()->getGamesBundle()->getGameRankByUserLevel(after->getRankNumber())->getBonus());
    return differ(now->getXP(), after->getXP()) || differ(balance, after->getCredits());
}

// ---- Kinds of rounds

bool GameplayEngineRounds::isNormalRound() const {
    return !isAutoplayEnabled() && !isFastplayEnabled() && !isFreeRoundOfAnyKind();
}

bool GameplayEngineRounds::isLastFreeRoundOfAnyKind() const {
    if (!isFreeRoundOfAnyKind())
        return false;
    const auto* spin = getActiveCallback();
    // The credits in a result's zone are taken as what remains after the round, so the last round
    // shows 0. The opened zone still includes the round, so there the last one shows 1.
    if (spin && spin->getPlayerZone())
        return spin->getPlayerZone()->getAllCredits() == 0;
    return openedZone() && openedZone()->getAllCredits() == 1;
}

bool GameplayEngineRounds::isLastRoundFreeRoundOfAnyKind() const {
    // Reads two flags of the gameplay and doesn't look at credits, unlike
    // isLastFreeRoundOfAnyKind().
    return getGameplay() && (getGameplay()->isLastRoundFree() || getGameplay()->isLastRoundScatter());
}

bool GameplayEngineRounds::isRespinRound() const {
    const auto* action = currentRound() ? currentRound()->getCurrentAction() : nullptr;
    // Recognized by its literal text alone, so renaming the action would make this false.
    return action && action->getText() == "Respin";
}

long long GameplayEngineRounds::getCompletedFreeRoundsCount() const {
    // Without a session the count is 0, so isFirstRound(), which wants exactly 1, is false as
    // well.
    return getGameplay() ? getGameplay()->getCompletedFreeRoundsCount() : 0;
}

bool GameplayEngineRounds::hasFreeRounds() const {
    return getPlayerZone() && getPlayerZone()->getCredits() > 0;
}

bool GameplayEngineRounds::hasScatterRounds() const {
    return getPlayerZone() && getPlayerZone()->getScatterCredits() > 0;
}

// ---- Scatter rounds

static const PlayerZoneData* dataOf(const PlayerZone* zone) {
    return zone ? zone->getPlayerZoneData() : nullptr;
}

// Looks in the result's zone, then under conditions in the opened zone, then in the game's general
// zone data, and takes the first value that isn't -1, the mark for unset. With -1 in the result
// and 3 in the general data it gives 3; if nothing is set, it gives the caller's default. The
// member pointers let one search serve both the multiplier and the aggregate count.
int GameplayEngineRounds::scatterValueForNextRound(const int& (PlayerZoneData::*own)() const,
                                                   const int& (ZoneData::*general)() const, int missing) const {
    constexpr int none = -1;
    const auto* spin = getActiveCallback();
    if (const auto* data = dataOf(spin ? spin->getPlayerZone() : nullptr); data && (data->*own)() != none)
        return (data->*own)();
    // The opened zone dates from the start of the session, so it is consulted only for a restored
    // round or when scatter rounds follow the first completed one.
    if (hasIncompleteState() || (shouldNextRoundBeScatterRound() && isFirstRound()))
        if (const auto* data = dataOf(openedZone()); data && (data->*own)() != none)
            return (data->*own)();
    return zoneData() && (zoneData()->*general)() != none ? (zoneData()->*general)() : missing;
}

int GameplayEngineRounds::getScatterMultiplier() const {
    // A restored first round is still to be shown, so its own multiplier is wanted rather than the
    // next round's.
    if (hasIncompleteState() && isFirstRound())
        return getScatterMultiplierForCurrentRound();
    return scatterValueForNextRound(&PlayerZoneData::getScatterMultiplier, &ZoneData::getScatterMultiplier, 1);
}

int GameplayEngineRounds::getScatterAggregateCount() const {
    if (hasIncompleteState() && isFirstRound())
        return getScatterAggregateCountForCurrentRound();
    return scatterValueForNextRound(&PlayerZoneData::getRoundScatterAggregateCount, &ZoneData::getScatterAggregateCount,
                                    0);
}

int GameplayEngineRounds::getScatterMultiplierForCurrentRound() const {
    if (const auto* data = hasIncompleteState() ? dataOf(openedZone()) : nullptr;
        data && data->getScatterMultiplier() > 0)
        return data->getScatterMultiplier();
    return getActiveCallback() ? getActiveCallback()->getRoundMultiplier() : 0;
}

int GameplayEngineRounds::getScatterAggregateCountForCurrentRound() const {
    const auto* spin = getActiveCallback();
    // The opened zone also serves when there is no callback at all, which keeps the dereference on
    // the right valid.
    const auto* data = dataOf(hasIncompleteState() || !spin ? openedZone() : spin->getPlayerZone());
    return data ? data->getRoundScatterAggregateCount() : 0;
}
