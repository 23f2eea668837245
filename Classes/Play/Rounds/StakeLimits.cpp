/*
 * Works out which bets the player can choose from, the highest and lowest of them, and the bet he
 * starts with. initialize() sets all lines, notes bets left from an earlier visit, builds the list
 * and then picks the first bet; each of the last three steps uses what the one before has left. In
 * the first generation the limits are totals of the player's rank, brought down to one line by
 * perLine() and rounded. In the second they come from the player's own bet options.
 */
#include <cmath>

#include "Classes/App/IocContainer.h"
#include "Classes/DeveloperTools/DebugInfoController.h"
#include "Classes/Model/Games/EconomyProfileUtils.h"
#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Model/Player/ExtraXpService.h"
#include "Classes/Model/Player/GameRank.h"
#include "Classes/Model/Player/LoyaltyStatus.h"
#include "Classes/Play/Rounds/GameSession.h"
#include "Classes/Play/Rounds/Stake.h"
#include "Engine/Base/Log.h"
#include "Engine/Base/Values.h"

// Which bets there are for the player, and with which one he begins.

static ActivePlayerService* playerService() {
    return locator()->getActivePlayerService();
}

static GamesBundle* gamesBundle() {
    return locator()->getGamesModel()->getGamesBundle();
}

// Null gives an empty list, so callers needn't check for missing options.
static std::vector<double> valuesOf(const engine::Array* numbers) {
    std::vector<double> values;
    if (numbers)
        for (const auto* number : numbers->all<engine::CCNumber>())
            values.push_back(number->getDoubleValue());
    return values;
}

/// What the loyalty status multiplies something by; 1 without a status.
static double loyalty(const double& (LoyaltyStatus::*multiplier)() const) {
    const auto* status = gamesBundle()->getLoyaltyStatusForActivePlayer();
    return status ? (status->*multiplier)() : 1;
}

static const GameRank* playerRank() {
    const auto* player = playerService()->getActivePlayer();
    // Null without an active player; the limits then fall back to 0 or to none.
    return player ? gamesBundle()->getGameRankByUserLevel(player->getRankNumber()) : nullptr;
}

// ---- The possible bets

void Stake::noteBetsOfEarlierVisit() {
    const auto* zone = GameSession::openedZone(getGameplay());
    if (zone && zone->getState())
        betOfSavedState = static_cast<long long>(zone->getState()->getBet());
    if (zone && zone->getScatterCredits() > 0 && zone->getPlayerZoneData())
        betOfScatterRounds = static_cast<long long>(zone->getPlayerZoneData()->getLastBet());
}

void Stake::initBetsRange() {
    // The list starts anew, and the order below matters: in the second generation the highest bet
    // is read from the options added just before it, and in the first the default bet is fitted to
    // the list as filled so far.
    possibleBets = {};
    if (!isSecondGeneration() && zoneData())
        possibleBets.add(valuesOf(zoneData()->getMoreBets()));
    possibleBets.add(valuesOf(playerService()->getBetOptions()));
    possibleBets.add(calculateMaxBetForPlayerRank());
    possibleBets.add(static_cast<double>(betOfSavedState));
    if (!isSecondGeneration()) {
        possibleBets.add(static_cast<double>(betOfScatterRounds));
        possibleBets.add(calculateCurrentBetFromMaxPlayerRank());
    }
    locator()->getExtraXpService()->updateXpMode();
}

std::vector<double> Stake::getPossibleBetsForPlayer() const {
    if (isSecondGeneration()) {
        const auto* player = playerService()->getActivePlayer();
        // Only the player's own options count here, not the bet of a saved state that
        // initBetsRange() has added to the full list.
        return valuesOf(player ? player->getBetOptions() : nullptr);
    }
    auto bets = getPossibleBets();
    const double highest = std::trunc(calculateMaxBetForPlayerRank());
    // Whole parts are compared, so 100.4 stays with a limit of 100.
    std::erase_if(bets, [&](double bet) { return std::trunc(bet) > highest; });
    return bets;
}

int Stake::getIndexForBet(double bet) const {
    const auto bets = getPossibleBetsForPlayer();
    // Takes the first bet that is at least as high. In 10, 20, 50 a bet of 15 gives index 1; 60 is
    // above them all and gives 0, as does an empty list.
    const auto found = std::find_if(bets.begin(), bets.end(), [&](double possible) { return possible >= bet; });
    return found == bets.end() ? 0 : static_cast<int>(found - bets.begin());
}

// ---- Limits

double Stake::calculateRoundedBet(double bet) {
    // Rounds down, in steps that grow with the bet: 37 becomes 35, 468 becomes 460 and 1234
    // becomes 1200. Up to 4 only the fraction goes, and 0.7 becomes 1.
    const auto whole = static_cast<long long>(bet);
    if (whole <= 4)
        return static_cast<double>(std::max(whole, 1LL));
    const long long step = whole <= 100 ? 5 : whole <= 1000 ? 10 : 100;
    return static_cast<double>(whole / step * step);
}

double Stake::perLine(double totalBet) const {
    // Divides by all lines, not by the chosen ones, so limits per line don't move when the player
    // changes his lines.
    return totalBet / static_cast<double>(getMaxLines() * getGameBetMultiplier());
}

long long Stake::calculateMaxTotalBetFromPlayerRank() const {
    const auto* rank = playerRank();
    if (!rank)
        return 0;
    const double multiplier = loyalty(&LoyaltyStatus::getMaxBetMultiplier);
    // A multiplier of 0 counts as 1, as it would otherwise forbid every bet. 1000 with 1.25 gives
    // 1250.
    const auto highest = static_cast<long long>(rank->getMaxBet() * (multiplier == 0 ? 1 : multiplier));
    engine::log("BET playerRank:%d maxBet:%lld", rank->getRank()->intValue(), highest);
    return highest;
}

double Stake::calculateMaxBetForPlayerRank() const {
    // The first generation gives at least 1 because of the rounding, even without a rank. The
    // second gives 0 while the list is empty.
    const double bet = isSecondGeneration()
                           ? getMaxBetForPlayer()
                           : calculateRoundedBet(perLine(static_cast<double>(calculateMaxTotalBetFromPlayerRank())));
    engine::log("BET bet:%f", bet);
    return bet;
}

double Stake::getMaxBetForPlayer() const {
    double highest = 0;
    for (const double bet : getPossibleBets()) {
        // Ending at the first refusal relies on the ascending order of the list. In the second
        // generation none is refused, so the last bet wins.
        if (!isBetMeetsPlayerRank(bet, getLines()))
            break;
        highest = std::trunc(bet);
    }
    return highest;
}

double Stake::getMinimumBetPerRank() const {
    const auto* profile = EconomyProfileUtils::getEconomyProfile();
    const auto* rank = playerRank();
    // A minimum exists only if the economy profile enforces it and the rank is known; otherwise
    // the result is none, which callers tell by its not being above 0.
    const double bet = profile && profile->isEnforceMinBetPerRank() && rank ? perLine(rank->getMinTotalBet()) : 0;
    return bet > 0 ? possibleBets.limitNearestBetByPossibleBets(bet) : PossibleBets::none;
}

// getCurrentBet() calls this in the second generation, so nothing in here may ask for the current
// bet.
double Stake::getMinBet() const {
    if (!isSecondGeneration())
        if (const double bet = getMinimumBetPerRank(); bet > 0)
            return bet;
    const auto& bets = getPossibleBets();
    for (const double bet : bets)
        if (isLowerBetAllowed(bet))
            return bet;
    // If the policy refuses all bets, the lowest one still has to serve; 0 means there are none.
    return bets.empty() ? 0 : bets.front();
}

double Stake::suggestedBetForPlayer() const {
    const auto* rank = playerRank();
    const double suggested = rank ? rank->getSuggestedBet() : 0;
    // Divides by the lines chosen now, unlike perLine(), and leaves the game multiplier out. 600
    // on 20 lines with a loyalty multiplier of 1.5 suggests 45.
    return loyalty(&LoyaltyStatus::getSuggestedBetMultiplier) * (suggested / static_cast<double>(getLines()));
}

// ---- The bet to begin with

void Stake::initialize() {
    setLines(getMaxLines());
    noteBetsOfEarlierVisit();
    initBetsRange();
    initCurrentBet();
}

double Stake::calculateInitialBet() const {
    // This developer flag starts with the lowest bet and passes over rank and history.
    if (locator()->getControllers()->getDebugInfoController()->getGlobalFlag("LowBetModeEnabled") &&
        !getPossibleBets().empty())
        return getPossibleBets().front();
    double bet = calculateCurrentBetFromMaxPlayerRank();
    // The higher of default and last bet wins, but within the limit: default 50, last bet 200 and
    // limit 100 give 100.
    if (!isSecondGeneration())
        bet = std::max(bet, calculateLastBetFromLastTotalBet());
    const double highest = calculateMaxBetForPlayerRank();
    // A limit of 0 comes from an empty list in the second generation and must not push the bet
    // down to 0.
    return highest > 0 ? std::min(bet, highest) : bet;
}

void Stake::initCurrentBet() {
    if (game.shouldNextRoundBeAnyKindOfFreeRound() && !game.shouldNextRoundBeScatterRound()) {
        // The normal bet has to be set before the push, because it is what popStakeOfSeries()
        // brings back after the free rounds. Pushed later, the free bet would stay.
        setCurrentBet(calculateInitialBet());
        pushStakeOfSeries();
        return setBetAndLinesForFreeRound();
    }
    if (game.shouldNextRoundBeScatterRound()) {
        setBetAndLinesFromLastCallback();
        // Scatter rounds go on with the stake of the last result. If the policy refuses that bet,
        // the initial one replaces it, while the lines stay.
        if (isLowerBetAllowed(getCurrentBet()))
            return;
    }
    setCurrentBet(calculateInitialBet());
}

double Stake::calculateCurrentBetFromMaxPlayerRank() const {
    // The second generation computes this anew each time. The first keeps its result, so later
    // changes of balance or rank don't move the default.
    if (isSecondGeneration())
        betFromRank = calculateDefaultBetOfPlayer();
    else if (betFromRank == 0)
        betFromRank = calculateDefaultBetOfRank();
    return betFromRank;
}

double Stake::calculateDefaultBetOfPlayer() const {
    const auto* player = playerService()->getActivePlayer();
    const auto total = static_cast<double>(player ? player->getDefaultTotalBet() : 0);
    // Divided by the lines alone, to match calculateTotalBet(), which has no game multiplier in
    // the second generation.
    const double bet = total / static_cast<double>(getMaxLines());
    engine::log("DEFAULT_BET: defaultTotalBet %f", total);
    engine::log("DEFAULT_BET:lines %d", static_cast<int>(getMaxLines()));
    engine::log("DEFAULT_BET:defaultTotalBetPerLine %f", bet);
    const auto options = valuesOf(player ? player->getBetOptions() : nullptr);
    if (options.empty()) {
        engine::log("DEFAULT_BET: ERROR NO BET OPTIONS %f", bet);
        return bet;
    }
    // Pairs of distance and bet make the smaller bet win a tie. A total of 1000 on 20 lines gives
    // 50; of 40 and 60, both 10 away, 40 is taken.
    const double nearest = *std::min_element(options.begin(), options.end(), [&](double one, double two) {
        return std::pair(std::fabs(one - bet), one) < std::pair(std::fabs(two - bet), two);
    });
    engine::log("DEFAULT_BET: adjustedDefaultTotalBetPerLine %f", nearest);
    return nearest;
}

double Stake::calculateDefaultBetOfRank() const {
    if (const double bet = calculateCurrentDefaultBetBalancePercentage(); bet > 0)
        return bet;
    double bet = calculateMaxBetForPlayerRank();
    if (const auto* rank = playerRank(); rank && rank->getDefaultBet() > 0) {
        const auto* configurations = gamesBundle()->getGameConfigurationsBundle();
        const bool isMultiplied = configurations && configurations->getBool("UseDefaultBetLoyaltyMultiplier", false);
        const double multiplier = isMultiplied ? loyalty(&LoyaltyStatus::getDefaultBetMultiplier) : 1;
        // The loyalty multiplier comes after the rounding, and the minimum keeps it below the
        // rank's limit: 37 rounds to 35, times 1.5 is 52.5, and a limit of 50 leaves 50.
        bet = std::min(bet, calculateRoundedBet(perLine(rank->getDefaultBet())) * multiplier);
    }
    return possibleBets.limitBetByPossibleBets(bet);
}

/// -1 when the balance doesn't decide.
double Stake::calculateCurrentDefaultBetBalancePercentage() const {
    constexpr int byBalance = 2;
    const auto* player = playerService()->getActivePlayer();
    // A default total of the player himself goes before the share of the balance and needs no
    // profile.
    if (player && player->getDefaultTotalBet() > 0)
        return static_cast<double>(player->getDefaultTotalBet() / getMaxLines());
    const auto* profile = EconomyProfileUtils::getEconomyProfile();
    if (!player || !profile || profile->getDefaultBetMethod() != byBalance ||
        player->getRankNumber() < profile->getDefaultBetPerBalanceRank())
        return PossibleBets::none;
    // 5 percent of a balance of 20000 is 1000; on 20 lines with a game multiplier of 1 that is a
    // bet of 50.
    const double bet = perLine(profile->getDefaultBetPerBalancePercentage() * 0.01 * getBalance());
    // The highest of the three wins. A missing last bet is 0 and a missing rank minimum is none,
    // so neither can beat a real bet.
    return std::max(
        {possibleBets.limitBetByPossibleBets(bet), calculateLastBetFromLastTotalBet(), getMinimumBetPerRank()});
}

double Stake::calculateLastBetFromLastTotalBet() const {
    // Only a bet that was found is kept. While the total is still unknown the result stays 0, and
    // the next call looks again.
    if (lastBet != 0)
        return lastBet;
    const auto* player = game.getPlayerZone() ? game.getPlayerZone()->getPLayer() : nullptr;
    const double total = player && player->getGameData() ? player->getGameData()->getLastTotalBet() : 0;
    if (total > 0) {
        const double bet = isSecondGeneration() ? total / static_cast<double>(getMaxLines()) : perLine(total);
        lastBet = possibleBets.limitBetByPossibleBets(calculateRoundedBet(bet));
    }
    return lastBet;
}

double Stake::getBetForFreeRound() const {
    if (const auto* zone = game.getPlayerZone(); zone && zone->getFreeSpinsBet() >= 1)
        return static_cast<double>(zone->getFreeSpinsBet());
    const auto* configurations = gamesBundle()->getGameConfigurationsBundle();
    double bet = configurations ? configurations->getDouble("FreeSpinsBet", 0) : 0;
    if (bet == 0)
        bet = getMinBet();
    for (const double multiplier :
         {loyalty(&LoyaltyStatus::getFreeSpinsBetMultiplier), zoneData() ? zoneData()->getFreeRoundBetMultiplier() : 0})
        if (multiplier > 0)
            bet *= multiplier;
    // A bet above the limit is replaced by the default bet, not cut down to the limit.
    return bet > calculateMaxBetForPlayerRank() ? calculateCurrentBetFromMaxPlayerRank() : bet;
}
