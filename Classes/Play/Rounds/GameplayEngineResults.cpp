/*
 * Answers what the last spin brought, what kind of round is in play and what should follow,
 * without changing anything. Most answers go through getActiveCallback(), so they hold for a fresh
 * result as well as for one saved on an earlier visit. The player in the result is compared with
 * the active player to find what has changed but hasn't been taken over yet. Missing sessions,
 * results or zones mostly lead to false, 0 or null.
 */
#include <cmath>

#include "Classes/App/IocContainer.h"
#include "Classes/Features/Jackpots/JackpotManager.h"
#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Model/Player/GameRank.h"
#include "Classes/Model/Rounds/PlayLotteryStep.h"
#include "Classes/Play/Rounds/GameSession.h"
#include "Classes/Play/Rounds/GameplayEngineImpl.h"
#include "Engine/Base/Log.h"

// What the last result and the session say of the rounds.

static ZuvPlayer* activePlayer() {
    return locator()->getActivePlayerService()->getActivePlayer();
}

static bool hasElements(const engine::Array* array) {
    return array && !array->isEmpty();
}

// ---- Where things are

const ZoneData* GameplayEngineImpl::zoneData() const {
    return GameSession::zoneData(getGameplay());
}

PlayerZone* GameplayEngineImpl::openedZone() const {
    return GameSession::openedZone(getGameplay());
}

const char* GameplayEngineImpl::zoneName() const {
    const auto* zone = getGameplay()->getGameZone();
    return zone && zone->getName() ? zone->getName()->getCString() : nullptr;
}

// The last result wins over the saved one. As soon as it is set, the saved state no longer counts,
// even if the opened zone still holds it.
PlayLotteryCallback* GameplayEngineImpl::getActiveCallback() const {
    if (getLastCallback())
        return getLastCallback();
    return openedZone() ? openedZone()->getState() : nullptr;
}

// The zone inside the result is newer than the one from the opening of the game, which serves only
// when the result brings none.
PlayerZone* GameplayEngineImpl::getPlayerZone() const {
    const auto* spin = getActiveCallback();
    return spin && spin->getPlayerZone() ? spin->getPlayerZone() : openedZone();
}

// No fallback to the active player: null tells the comparisons below that there is nothing to
// compare with.
ZuvPlayer* GameplayEngineImpl::playerOfResult() const {
    const auto* spin = getActiveCallback();
    return spin && spin->getPlayerZone() ? spin->getPlayerZone()->getPLayer() : nullptr;
}

// When this is true, getActiveCallback() is the saved state and can't be null; isBonusSetteled()
// and shouldSettleCashBack() use it without a check for that reason.
bool GameplayEngineImpl::hasIncompleteState() const {
    return !getLastCallback() && openedZone() && openedZone()->getState();
}

// ---- The result

double GameplayEngineImpl::getWinValue() const {
    const auto* spin = getActiveCallback();
    const double win = currentRound() ? currentRound()->getWinCount() : 0;
    // The booster's share comes on top of the win counted by the round and is rounded to a whole
    // number: 200 and 49.6 give 250.
    if (!spin || spin->getBoosterWinValue() <= 0)
        return win;
    engine::log("WIN!");
    return win + std::round(spin->getBoosterWinValue());
}

double GameplayEngineImpl::getBonusWinValue() const {
    const auto* spin = getActiveCallback();
    const double win = currentRound() ? currentRound()->getBonusWinCount() : 0;
    double addition = spin ? spin->getBoosterBonusWinValue() : 0;
    // When the result names no bonus share for the booster, it is worked out from the multiplier.
    // A bonus win of 200 at 1.5 adds round(200 * 0.5) = 100, so 300 are returned; at a multiplier
    // of 1 nothing is added.
    if (spin && addition <= 0 && win > 0)
        addition = std::round(win * (spin->getBoosterMultiplier() - 1));
    if (addition <= 0)
        return win;
    engine::log("BONUS_WIN!");
    return win + addition;
}

bool GameplayEngineImpl::hasWon() const {
    const auto* spin = getActiveCallback();
    return spin && spin->getWinValue() > 0;
}

bool GameplayEngineImpl::hasWinningLines() const {
    const auto* spin = getActiveCallback();
    // Returns true when the result itself has lines and false when there is no result. Otherwise
    // the last matrix state is asked, and the earlier ones aren't looked at.
    if (!spin || hasElements(spin->getWinningLines()))
        return spin;
    const auto* states = spin->getMatrixStates();
    const auto* last = states ? engine::cast<MatrixState>(states->lastObject()) : nullptr;
    return last && hasElements(last->getWinningLines());
}

bool GameplayEngineImpl::hasGotBonus() const {
    const auto* spin = getActiveCallback();
    return spin && hasElements(spin->getSelectionBonus());
}

bool GameplayEngineImpl::isBonusSetteled() const {
    return hasIncompleteState() && getActiveCallback()->getIsBonusSetteled();
}

bool GameplayEngineImpl::hasGotScatter() const {
    const auto* spin = getActiveCallback();
    return spin && (spin->getScatter() || spin->getScatterFreeGames() > 0);
}

bool GameplayEngineImpl::hasGotWildCard() const {
    const auto* spin = getActiveCallback();
    return spin && spin->hasWildCardWin();
}

bool GameplayEngineImpl::hasMatches() const {
    const auto* spin = getActiveCallback();
    // Only the first step is looked at.
    const auto* step = spin && spin->getSteps() ? spin->getSteps()->at<PlayLotteryStep>(0) : nullptr;
    return step && step->getMatches() > 0;
}

bool GameplayEngineImpl::hasWonJackpot() const {
    return locator()->getJackpotManager()->hasUserWonAnyOfJackpotsFromPlayLotteryCallback(getActiveCallback());
}

bool GameplayEngineImpl::shouldSettleCashBack() const {
    const auto* spin = getActiveCallback();
    // The flag counts only for a saved result; for a fresh one the cash back is due whatever the
    // flag says.
    const bool isPaid = hasIncompleteState() && spin->getIsRewardSetteled();  // on an earlier visit
    return spin && spin->getCrossReward() > 0 && !isPaid;
}

bool GameplayEngineImpl::shouldSuppressMegaWinInScatter() const {
    return getConfiguration() && getConfiguration()->getBool(false, "Game", "SuppressMegaWinInScatter");
}

WinSize GameplayEngineImpl::getWinSize() const {
    const auto* spin = getActiveCallback();
    // Small also stands for "can't be judged", and for scatter rounds in games that suppress the
    // larger sizes there.
    if (!spin || !zoneData() || (isScatterRound() && shouldSuppressMegaWinInScatter()))
        return WinSize::Small;
    // The win is measured against the cost at the bet and lines of that spin, not at the stake
    // chosen now, which may have changed since. Without a policy the multiplier for a mega win is
    // 0.
    return sizeOfWin(getTotalWinValue(), stake.calculateRoundCost(spin->getBet(), spin->getBetLines()), *zoneData(),
                     policy ? policy->gameEnginePolicyGetMegaWinMinMultiplier() : 0);
}

// ---- The player of the result

/// Of his level; null when it has none.
static const GameRank* rankOf(const ZuvPlayer* player) {
    return player ? locator()->getGamesModel()->getGamesBundle()->getGameRankByUserLevel(player->getRankNumber())
                  : nullptr;
}

double GameplayEngineImpl::getLevelReward() const {
    const auto* rank = rankOf(playerOfResult());
    return rank ? static_cast<double>(rank->getBonus()) : 0;
}

// True only until the active player has been brought up to the result, since it compares the two
// rank numbers. A new rank that the games bundle doesn't know isn't a cleared level.
bool GameplayEngineImpl::hasClearedLevel() const {
    const auto *after = playerOfResult(), *now = activePlayer();
    return after && now && after->getRank() && after->getRankNumber() != now->getRankNumber() && rankOf(after);
}

bool GameplayEngineImpl::hasChangedLoayltyStatus() const {
    const auto *after = playerOfResult(), *now = activePlayer();
    return after && now && after->getLoyaltyStatusId() != now->getLoyaltyStatusId();
}

bool GameplayEngineImpl::isPlayerSynchronizationNeeded() const {
    // A saved result doesn't count here, only one received in this visit.
    const auto *after = getLastCallback() ? playerOfResult() : nullptr, *now = activePlayer();
    if (!after || !now)
        return false;
    const auto differ = [](double one, double two) { return std::fabs(one - two) >= 0.001; };
    // The level reward is already in the result's credits but not yet in the active player's. With
    // 1000 credits, a reward of 50 and 1050 in the result the balances agree; without the addition
    // each cleared level would look like a difference.
    const double balance = now->getCredits() + (hasClearedLevel() ? getLevelReward() : 0);
    return differ(now->getXP(), after->getXP()) || differ(balance, after->getCredits());
}

// ---- Kinds of rounds

bool GameplayEngineImpl::isNormalRound() const {
    return !isAutoplayEnabled() && !isFastplayEnabled() && !isFreeRoundOfAnyKind();
}

bool GameplayEngineImpl::isLastFreeRoundOfAnyKind() const {
    if (!isFreeRoundOfAnyKind())
        return false;
    const auto* spin = getActiveCallback();
    // The credits in a result no longer include the round in play, so the last round shows 0. The
    // opened zone still counts it, hence the 1 below.
    if (spin && spin->getPlayerZone())
        return spin->getPlayerZone()->getAllCredits() == 0;
    return openedZone() && openedZone()->getAllCredits() == 1;
}

bool GameplayEngineImpl::isLastRoundFreeRoundOfAnyKind() const {
    return getGameplay() && (getGameplay()->isLastRoundFree() || getGameplay()->isLastRoundScatter());
}

bool GameplayEngineImpl::isRespinRound() const {
    const auto* action = currentRound() ? currentRound()->getCurrentAction() : nullptr;
    // Known only by the text of the round's current action, so it changes as the completion
    // actions go on.
    return action && action->getText() == "Respin";
}

long long GameplayEngineImpl::getCompletedFreeRoundsCount() const {
    return getGameplay() ? getGameplay()->getCompletedFreeRoundsCount() : 0;
}

bool GameplayEngineImpl::hasFreeRounds() const {
    return getPlayerZone() && getPlayerZone()->getCredits() > 0;
}

bool GameplayEngineImpl::hasScatterRounds() const {
    return getPlayerZone() && getPlayerZone()->getScatterCredits() > 0;
}

// ---- Scatter rounds

static const PlayerZoneData* dataOf(const PlayerZone* zone) {
    return zone ? zone->getPlayerZoneData() : nullptr;
}

// Looks in the player's zone of the active result first, then in the opened zone, and last in the
// game's general data, with -1 meaning "not set" in all three. If none of them has a value,
// missing is returned: 1 for the multiplier, which leaves a win as it is, and 0 for the aggregate
// count.
int GameplayEngineImpl::scatterValueForNextRound(const int& (PlayerZoneData::*own)() const,
                                                 const int& (ZoneData::*general)() const, int missing) const {
    constexpr int none = -1;
    const auto* spin = getActiveCallback();
    if (const auto* data = dataOf(spin ? spin->getPlayerZone() : nullptr); data && (data->*own)() != none)
        return (data->*own)();
    // The opened zone is asked only for an unfinished round or the first round of a scatter
    // series; later its figures would be out of date.
    if (hasIncompleteState() || (shouldNextRoundBeScatterRound() && isFirstRound()))
        if (const auto* data = dataOf(openedZone()); data && (data->*own)() != none)
            return (data->*own)();
    return zoneData() && (zoneData()->*general)() != none ? (zoneData()->*general)() : missing;
}

int GameplayEngineImpl::getScatterMultiplier() const {
    // An unfinished first round is still to be shown, so its own value is given and not that of
    // the round after it.
    if (hasIncompleteState() && isFirstRound())
        return getScatterMultiplierForCurrentRound();
    return scatterValueForNextRound(&PlayerZoneData::getScatterMultiplier, &ZoneData::getScatterMultiplier, 1);
}

int GameplayEngineImpl::getScatterAggregateCount() const {
    if (hasIncompleteState() && isFirstRound())
        return getScatterAggregateCountForCurrentRound();
    return scatterValueForNextRound(&PlayerZoneData::getRoundScatterAggregateCount, &ZoneData::getScatterAggregateCount,
                                    0);
}

int GameplayEngineImpl::getScatterMultiplierForCurrentRound() const {
    // For an unfinished round the opened zone goes first, but only with a value above 0; otherwise
    // the multiplier of the result counts, and 0 means that there is no result.
    if (const auto* data = hasIncompleteState() ? dataOf(openedZone()) : nullptr;
        data && data->getScatterMultiplier() > 0)
        return data->getScatterMultiplier();
    return getActiveCallback() ? getActiveCallback()->getRoundMultiplier() : 0;
}

int GameplayEngineImpl::getScatterAggregateCountForCurrentRound() const {
    const auto* spin = getActiveCallback();
    // The opened zone serves for an unfinished round and when there is no result; after a fresh
    // result only the zone inside it is asked, and 0 is returned if it has no data.
    const auto* data = dataOf(hasIncompleteState() || !spin ? openedZone() : spin->getPlayerZone());
    return data ? data->getRoundScatterAggregateCount() : 0;
}
