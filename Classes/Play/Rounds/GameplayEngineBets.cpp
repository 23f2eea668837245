/*
 * Decides with how many lines and which bet per line a round is played, what it costs, and whether
 * balance and rank allow it. The stake itself lives in the session, and setLines and setCurrentBet
 * announce its changes. initStake has to come first: it sets the lines, builds the sorted list of
 * possible bets and picks the first bet with its help. Later steps up and down move along that
 * list, and calculateRoundCost is what the limits are checked with. The two economy generations
 * differ in where limits and defaults come from: the second leans on the player's bet options, the
 * first on rank and loyalty status.
 */
#include "Classes/Play/Rounds/GameplayEngineBets.h"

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
#include "Classes/Play/Rounds/UserActivatedFeatures.h"
#include "Classes/Utils/Configuration/SettingsManager.h"
#include "Classes/Utils/Objects/SortUtils.h"
#include "Engine/Base/Log.h"
#include "Engine/Base/Values.h"

using engine::Array;
using engine::CCNumber;

// Negative, so a check for a bet above 0 rules it out as well.
static constexpr double noBet = -1;

static ActivePlayerService* playerService() {
    return locator()->getActivePlayerService();
}

static GamesBundle* gamesBundle() {
    return locator()->getGamesModel()->getGamesBundle();
}

static bool isSecondGeneration() {
    return EconomyProfileUtils::isEconomyVersionGen2();
}

static double valueOf(const CCNumber* number) {
    return number ? number->getDoubleValue() : noBet;
}

static std::vector<double> valuesOf(const Array* numbers) {
    std::vector<double> values;
    if (numbers)
        for (const auto* number : numbers->all<CCNumber>())
            values.push_back(number->getDoubleValue());
    return values;
}

static bool contains(const Array* numbers, double value) {
    // Compares exactly: 5 and 5.5 are two different bets.
    const auto values = valuesOf(numbers);
    return std::find(values.begin(), values.end(), value) != values.end();
}

/// What the loyalty status multiplies something by; 1 without a status.
static double loyalty(const double& (LoyaltyStatus::*multiplier)() const) {
    const auto* status = gamesBundle()->getLoyaltyStatusForActivePlayer();
    return status ? (status->*multiplier)() : 1;
}

const GameRank* GameplayEngineBets::playerRank() const {
    const auto* player = playerService()->getActivePlayer();
    return player ? gamesBundle()->getGameRankByUserLevel(player->getRankNumber()) : nullptr;
}

// ---- Lines

void GameplayEngineBets::setLines(long long lines) {
    lines = std::min(lines, getMaxLines());  // what the server remembers may come from a gift or another version
    // Also swallows the -1 that getLinesFromLastCallback gives when nothing is remembered. An
    // unchanged count sends no events.
    if (lines <= 0 || lines == getLines())
        return;
    getGameplay()->setLines(lines);
    dispatchGameEvent(events()->NUM_LINES_UPDATED);
    dispatchGameEvent(events()->TOTAL_BET_UPDATED);
    executeMaxBetEventIfNeedTo();
}

long long GameplayEngineBets::getMaxLines() const {
    // At least 1 even without zone data, because perLine and the default bet divide by it.
    return std::max(1, zoneData() ? zoneData()->getMaxCards() : 1);
}

long long GameplayEngineBets::getMinLines() const {
    // With a fixed number the lowest count equals the highest, which leaves no room for a step
    // down.
    if (getGameplay()->getLinesNumberFixed())
        return getMaxLines();
    return std::max(1, zoneData() ? zoneData()->getMinCards() : 1);
}

bool GameplayEngineBets::canRaiseLines() const {
    // Asks for the rank but not for the balance; isPlayerMeetsConditionsToRaiseLines asks for
    // both.
    return isBiggerLinesAvailable() && isBetMeetsPlayerRank(getCurrentBet(), getLines() + 1);
}

void GameplayEngineBets::incNumOfCards() {
    if (!canRaiseLines())
        return;
    setLines(getLines() + 1);
    setAutoAdjustEnabled(false);
}

void GameplayEngineBets::decNumOfCards() {
    if (!canLowerLines())
        return;
    setLines(getLines() - 1);
    setAutoAdjustEnabled(false);
}

void GameplayEngineBets::attemptMaxCards() {
    setLines(getMaxLines());
    // The adjustment lowers the bet before it touches the lines, so as many lines as possible
    // survive. The round is attempted even if the stake is still too high for the balance.
    if (!isBetMeetsPlayerBalance(getCurrentBet(), getLines()))
        autoAdjustBetAndLinesAccordingToPlayerBalance();
    attemptNewRound(nullptr);
}

// ---- Bets

double GameplayEngineBets::getCurrentBet() const {
    const double bet = getGameplay()->getBet()->getValue();
    const bool isFree = isFreeRound() || (getPlayerZone() && getPlayerZone()->getFreeSpinsBet() > 0);
    // A stored bet below the minimum is raised for the reader, while the session keeps its own
    // value. Free rounds are left out, since their bet may lie below what the player could choose.
    return isSecondGeneration() && !isFree ? std::max(bet, getMinBet()) : bet;
}

void GameplayEngineBets::setCurrentBet(double bet) {
    // Compares with the stored value and not with getCurrentBet. If 2 is stored and the minimum is
    // 5, the current bet reads as 5, yet setting 5 still has to be written. The -1 for no bet is
    // ignored here too.
    if (bet <= 0 || bet == getGameplay()->getBet()->getValue())
        return;
    getGameplay()->getBet()->setValue(bet);
    dispatchGameEvent(events()->BET_UPDATED);
    dispatchGameEvent(events()->TOTAL_BET_UPDATED);
    executeMaxBetEventIfNeedTo();
}

Array* GameplayEngineBets::getPossibleBets() const {
    return possibleBets ? static_cast<Array*>(possibleBets->copyWithZone()) : Array::create();
}

Array* GameplayEngineBets::getPossibleBetsForPlayer() const {
    if (isSecondGeneration()) {
        const auto* player = playerService()->getActivePlayer();
        return player && player->getBetOptions() ? player->getBetOptions() : Array::create();
    }
    // Both sides are cut to whole numbers, so 50.4 still fits under a limit of 50. Comparing with
    // the last bet added is enough to leave out repeated values, as the list is sorted.
    const double highest = std::trunc(calculateMaxBetForPlayerRank());
    auto* bets = Array::create();
    for (const double bet : valuesOf(possibleBets))
        if (std::trunc(bet) <= highest && bet != valueOf(engine::cast<CCNumber>(bets->lastObject())))
            bets->addObject(CCNumber::create(bet));
    return bets;
}

int GameplayEngineBets::getIndexForBet(double bet) const {
    const auto bets = valuesOf(getPossibleBetsForPlayer());
    // Takes the first bet that is high enough: among 5, 10 and 20, a bet of 12 has index 2. A bet
    // above them all gives 0, the same as the lowest one.
    const auto found = std::find_if(bets.begin(), bets.end(), [&](double possible) { return possible >= bet; });
    return found == bets.end() ? 0 : static_cast<int>(found - bets.begin());
}

double GameplayEngineBets::getBiggerBet(double bet) const {
    // Looks at the whole list without regard to rank, balance or policy; callers check those
    // themselves.
    return possibleBets ? valueOf(SortUtils::searchNextBiggerNumberInSortedArray(possibleBets, bet)) : noBet;
}

double GameplayEngineBets::getSmallerBet(double bet) const {
    return possibleBets ? valueOf(SortUtils::searchNextSmallerNumberInSortedArray(possibleBets, bet)) : noBet;
}

/// The current bet when the next one is too low.
double GameplayEngineBets::getSmallerBetForPlayer() const {
    const double bet = getSmallerBet(getCurrentBet());
    // Without a minimum for the rank, the lowest is -1 in the first generation, and so the end of
    // the list comes out as -1 and not as the current bet. That is why isSmallerBetAvailable tests
    // for both.
    const double lowest = isSecondGeneration() ? getMinBet() : getMinimumBetPerRank();
    return bet < lowest ? getCurrentBet() : bet;
}

bool GameplayEngineBets::isLowerBetAllowed(double bet) const {
    return !getPolicy() || getPolicy()->gameEnginePolicyIsLowerBetAllowed(bet);
}

bool GameplayEngineBets::isBiggerBetAvailable() const {
    const double bet = getBiggerBet(getCurrentBet());
    return bet != noBet && (!getPolicy() || getPolicy()->gameEnginePolicyIsBiggerBetAllowed(bet));
}

bool GameplayEngineBets::isSmallerBetAvailable() const {
    const double bet = getSmallerBetForPlayer();
    return bet != noBet && bet < getCurrentBet() && isLowerBetAllowed(bet);
}

bool GameplayEngineBets::canRaiseBet() const {
    if (!isBiggerBetAvailable())
        return false;
    const double bet = getBiggerBet(getCurrentBet());
    // In the second generation the short check in the middle passes for any bet, so the one before
    // it sets the limit. In the first generation the middle one adds the cost of activated
    // features.
    return isBetMeetsPlayerRank(bet, getLines(), nullptr, 0, Features::LeftOut) && isBetMeetsPlayerRank(bet) &&
           isBetMeetsMaxTotalCost(bet, getLines());
}

void GameplayEngineBets::raiseBet() {
    const double bet = getBiggerBet(getCurrentBet());
    if (canRaiseBet()) {
        setCurrentBet(bet);
        return setAutoAdjustEnabled(false);
    }
    // At the end of the list, or when the policy refuses, nothing is announced. Below, the bet
    // exists but costs too much, and the order of the checks picks the reason that is told.
    if (!isBiggerBetAvailable())
        return;
    // With fewer lines than possible, this is the highest bet but not yet the highest total. With
    // all lines in use, the second event follows if the bet is too high even without features.
    // What remains is blamed on the activated features.
    if (isBiggerLinesAvailable() && !isBetMeetsPlayerRank(bet))
        dispatchGameEvent(events()->REACHED_MAX_BET);
    else if (!isBetMeetsPlayerRank(bet, getLines(), nullptr, 0, Features::LeftOut))
        dispatchGameEvent(events()->REACHED_MAX_TOTAL_BET);
    else if (getUserActivatedFeatures() && getUserActivatedFeatures()->hasActiveFeatures())
        validateStake(nullptr, 0, bet);
}

void GameplayEngineBets::lowerBet() {
    if (!isSmallerBetAvailable())
        return;
    setCurrentBet(getSmallerBetForPlayer());
    setAutoAdjustEnabled(false);
}

void GameplayEngineBets::attemptMaxBet() {
    setLines(getMaxLines());
    if (!isBetMeetsPlayerBalance(getCurrentBet(), getLines()))
        autoAdjustBetAndLinesAccordingToPlayerBalance();
    // Each pass moves to a strictly bigger bet, until the list, the policy, the rank or the total
    // cost stops it.
    while (canRaiseBet())
        raiseBet();
    attemptNewRound(nullptr);
}

bool GameplayEngineBets::isPlayerMeetsConditionsToRaiseLines() const {
    return isBiggerLinesAvailable() && isBetMeetsPlayerConditions(getCurrentBet(), getLines() + 1);
}

bool GameplayEngineBets::isPlayerMeetsConditionsToRaiseBet() const {
    return isBiggerBetAvailable() && isBetMeetsPlayerRank(getBiggerBet(getCurrentBet()), getLines());
}

bool GameplayEngineBets::isMaxBet() const {
    // The second generation compares with the top of the list. In the first, the highest stake is
    // reached when neither lines nor bet can go up; since more lines also need the balance, a low
    // balance can have a part in that.
    if (isSecondGeneration())
        return getCurrentBet() == getMaxBetForPlayer();
    return !isPlayerMeetsConditionsToRaiseLines() && !isPlayerMeetsConditionsToRaiseBet();
}

double GameplayEngineBets::suggestedBetForPlayer() const {
    const auto* rank = playerRank();
    const double suggested = rank ? rank->getSuggestedBet() : 0;
    // The rank suggests a total, which is spread over the chosen lines: 1000 on 20 lines with a
    // loyalty multiplier of 1.5 gives 75.
    return loyalty(&LoyaltyStatus::getSuggestedBetMultiplier) * (suggested / static_cast<double>(getLines()));
}

bool GameplayEngineBets::isSuggestedBet() const {
    const double suggested = std::trunc(suggestedBetForPlayer());
    // The highest bet doesn't count as the suggested one, so the two don't apply together. Without
    // a rank the suggestion is 0, and the check for 1 rejects it.
    return !isMaxBet() && suggested >= 1 && std::trunc(getCurrentBet()) >= suggested;
}

void GameplayEngineBets::executeMaxBetEventIfNeedTo() {
    // Sends no event itself. The service has to work out its mode again after a change of bet,
    // lines or range, because the three questions below are answered from it.
    locator()->getExtraXpService()->updateXpMode();
}

bool GameplayEngineBets::isRoundWithMaxBetExtraXp() const {
    return locator()->getExtraXpService()->isMaxBetExtraXpOn();
}

bool GameplayEngineBets::isRoundWithSuggestedBetExtraXp() const {
    return locator()->getExtraXpService()->isSuggestedBetExtraXpOn();
}

bool GameplayEngineBets::isRoundWithDoubleXp() const {
    return locator()->getExtraXpService()->isDoubleXpOn();
}

// ---- Limits of bets

double GameplayEngineBets::calculateRoundedBet(double bet) {
    const auto whole = static_cast<long long>(bet);
    // Small bets keep their whole value, as steps of 5 would turn them into 0; anything below 1
    // becomes 1.
    if (whole <= 4)
        return static_cast<double>(std::max(whole, 1LL));
    // Rounds down in steps that grow with the bet: 47 becomes 45, 187 becomes 180 and 1250 becomes
    // 1200.
    const long long step = whole <= 100 ? 5 : whole <= 1000 ? 10 : 100;
    return static_cast<double>(whole / step * step);
}

double GameplayEngineBets::limitBetByPossibleBets(double bet) const {
    if (bet <= 0 || contains(possibleBets, bet))
        return bet;
    // The smaller neighbour comes first: between 10 and 20, even 19 becomes 10. The bigger one is
    // used for a bet below the whole list, and with an empty list the bet stays as it is.
    for (const double limited : {getSmallerBet(bet), getBiggerBet(bet)})
        if (limited != noBet)
            return limited;
    return bet;
}

double GameplayEngineBets::limitNearestBetByPossibleBets(double bet) const {
    if (bet <= 0 || contains(possibleBets, bet))
        return bet;
    const double smaller = getSmallerBet(bet), bigger = getBiggerBet(bet);
    if (smaller == noBet || bigger == noBet)
        return limitBetByPossibleBets(bet);
    // A tie goes up: 15 between 10 and 20 becomes 20.
    return bigger - bet <= bet - smaller ? bigger : smaller;
}

double GameplayEngineBets::perLine(double totalBet) const {
    // Counts with the highest number of lines, not the chosen one. A total of 3000 with 20 lines
    // and a multiplier of 3 is a bet of 50.
    return totalBet / static_cast<double>(getMaxLines() * getGameBetMultiplier());
}

long long GameplayEngineBets::calculateMaxTotalBetFromPlayerRank() const {
    const auto* rank = playerRank();
    // A limit of 0 means that no round with a cost passes the rank check.
    if (!rank)
        return 0;
    const double multiplier = loyalty(&LoyaltyStatus::getMaxBetMultiplier);
    // A multiplier of 0 is treated as not set; taken literally it would forbid all bets.
    const auto highest = static_cast<long long>(rank->getMaxBet() * (multiplier == 0 ? 1 : multiplier));
    engine::log("BET playerRank:%d maxBet:%lld", rank->getRank()->intValue(), highest);
    return highest;
}

double GameplayEngineBets::calculateMaxBetForPlayerRank() const {
    // Without a rank the first generation still ends at 1 and not at 0, because
    // calculateRoundedBet doesn't go lower.
    const double bet = isSecondGeneration()
                           ? getMaxBetForPlayer()
                           : calculateRoundedBet(perLine(static_cast<double>(calculateMaxTotalBetFromPlayerRank())));
    engine::log("BET bet:%f", bet);
    return bet;
}

double GameplayEngineBets::getMaxBetForPlayer() const {
    double highest = 0;
    for (const double bet : valuesOf(possibleBets)) {
        // Stopping at the first refused bet relies on the ascending order. In the second
        // generation none is refused, so the last one in the list wins. An empty list gives 0.
        if (!isBetMeetsPlayerRank(bet, getLines()))
            break;
        highest = std::trunc(bet);
    }
    return highest;
}

double GameplayEngineBets::getMinimumBetPerRank() const {
    const auto* profile = EconomyProfileUtils::getEconomyProfile();
    const auto* rank = playerRank();
    // Counts if the economy profile enforces it. The total of the rank is turned into a bet per
    // line and then moved to the nearest possible bet, so callers get a value from the list, if
    // there is one.
    const double bet = profile && profile->isEnforceMinBetPerRank() && rank ? perLine(rank->getMinTotalBet()) : 0;
    return bet > 0 ? limitNearestBetByPossibleBets(bet) : noBet;
}

double GameplayEngineBets::getMinBet() const {
    // The minimum of the rank comes before the policy. After it, the lowest bet that the policy
    // allows is taken, or simply the lowest if it allows none; 0 means that there are no bets.
    if (!isSecondGeneration())
        if (const double bet = getMinimumBetPerRank(); bet > 0)
            return bet;
    const auto bets = valuesOf(possibleBets);
    for (const double bet : bets)
        if (isLowerBetAllowed(bet))
            return bet;
    return bets.empty() ? 0 : bets.front();
}

// ---- The possible bets

void GameplayEngineBets::initBetsRange() {
    // The bets of the opened game are read the first time alone. When the range is built again
    // later, the remembered ones are added once more, so a restored stake stays possible.
    if (!possibleBets) {
        const auto* zone = openedZone();
        if (zone && zone->getState())
            betOfSavedState = static_cast<long long>(zone->getState()->getBet());
        if (zone && zone->getScatterCredits() > 0 && zone->getPlayerZoneData())
            betOfScatterRounds = static_cast<long long>(zone->getPlayerZoneData()->getLastBet());
    }
    possibleBets = Array::create();
    const auto add = [this](double bet) {
        // Bets that are 0 or already in the list are skipped, so the callers below can add values
        // that may not be set.
        if (bet > 0 && !contains(possibleBets, bet))
            possibleBets->addObject(CCNumber::create(bet));
    };
    const auto addAll = [&](const Array* bets) {
        for (const double bet : valuesOf(bets))
            add(bet);
    };
    if (!isSecondGeneration() && zoneData())
        addAll(zoneData()->getMoreBets());
    addAll(playerService()->getBetOptions());
    SortUtils::insertionSortNumbers(possibleBets);  // the limits are looked up in it
    // The limit of the rank becomes a possible bet itself, even if no list from the server
    // contains it.
    add(calculateMaxBetForPlayerRank());
    add(static_cast<double>(betOfSavedState));
    // Sorted again before the default bet is worked out below, since that searches the list for
    // neighbours, and these two bets were put at its end.
    SortUtils::insertionSortNumbers(possibleBets);
    if (!isSecondGeneration()) {
        add(static_cast<double>(betOfScatterRounds));
        add(calculateCurrentBetFromMaxPlayerRank());
        SortUtils::insertionSortNumbers(possibleBets);
    }
    executeMaxBetEventIfNeedTo();
}

// ---- The bet to begin with

void GameplayEngineBets::initStake() {
    auto* counts = Array::create();
    for (const long long count : {5, 10, 20, 50, 75, 100, 150})
        counts->addObject(CCNumber::create(count));
    setPossibleAutoPlayRoundsCounts(counts);
    getGameplay()->setAutoPlayRoundsCount(initialAutoPlayRounds);
    // The lines come before the bet, because initCurrentBet may save both as the stake to return
    // to after free rounds. The range comes before it as well, since the first bet is looked up
    // there.
    setLines(getMaxLines());
    initBetsRange();
    initCurrentBet();
}

double GameplayEngineBets::calculateInitialBet() const {
    if (locator()->getControllers()->getDebugInfoController()->getGlobalFlag("LowBetModeEnabled") &&
        !possibleBets->isEmpty())
        return valuesOf(possibleBets).front();
    double bet = calculateCurrentBetFromMaxPlayerRank();
    // The player goes on with the last bet if it was higher than the default. The rank still caps
    // it: a default of 50, a last bet of 200 and a limit of 100 give 100.
    if (!isSecondGeneration())
        bet = std::max(bet, calculateLastBetFromLastTotalBet());
    const double highest = calculateMaxBetForPlayerRank();
    // A limit of 0 means that none could be found, and then the bet isn't capped.
    return highest > 0 ? std::min(bet, highest) : bet;
}

void GameplayEngineBets::initCurrentBet() {
    if (shouldNextRoundBeFreeRound()) {
        // Saves the normal stake before the bet of the free rounds replaces it; popStakeOfSeries
        // brings it back.
        pushStakeOfSeries();
        return setBetAndLinesForFreeRound();
    }
    if (shouldNextRoundBeScatterRound()) {
        setBetAndLinesFromLastCallback();
        // Scatter rounds go on with the bet that triggered them if the policy accepts it.
        // Otherwise a normal first bet follows, while the lines from the last result stay.
        if (isLowerBetAllowed(getCurrentBet()))
            return;
    }
    setCurrentBet(calculateInitialBet());
}

double GameplayEngineBets::calculateCurrentBetFromMaxPlayerRank() const {
    // The second generation works it out on each call, so it follows the player's data. The first
    // keeps its first result, and a later change of balance or rank doesn't move it; 0 stands for
    // not worked out yet.
    if (isSecondGeneration())
        betFromRank = calculateDefaultBetOfPlayer();
    else if (betFromRank == 0)
        betFromRank = calculateDefaultBetOfRank();
    return betFromRank;
}

double GameplayEngineBets::calculateDefaultBetOfPlayer() const {
    const auto* player = playerService()->getActivePlayer();
    const auto total = static_cast<double>(player ? player->getDefaultTotalBet() : 0);
    // The game's bet multiplier is left out, in line with calculateTotalBet for the second
    // generation.
    const double bet = total / static_cast<double>(getMaxLines());
    engine::log("DEFAULT_BET: defaultTotalBet %f", total);
    engine::log("DEFAULT_BET:lines %d", static_cast<int>(getMaxLines()));
    engine::log("DEFAULT_BET:defaultTotalBetPerLine %f", bet);
    const auto options = valuesOf(player ? player->getBetOptions() : nullptr);
    if (options.empty()) {
        engine::log("DEFAULT_BET: ERROR NO BET OPTIONS %f", bet);
        return bet;
    }
    // The pair puts the distance first and the bet second, so a tie goes to the lower bet: 15
    // between 10 and 20 becomes 10. limitNearestBetByPossibleBets decides the other way.
    const double nearest = *std::min_element(options.begin(), options.end(), [&](double one, double two) {
        return std::pair(std::fabs(one - bet), one) < std::pair(std::fabs(two - bet), two);
    });
    engine::log("DEFAULT_BET: adjustedDefaultTotalBetPerLine %f", nearest);
    return nearest;
}

double GameplayEngineBets::calculateDefaultBetOfRank() const {
    if (const double bet = calculateCurrentDefaultBetBalancePercentage(); bet > 0)
        return bet;
    double bet = calculateMaxBetForPlayerRank();
    if (const auto* rank = playerRank(); rank && rank->getDefaultBet() > 0) {
        const auto* configurations = gamesBundle()->getGameConfigurationsBundle();
        const bool isMultiplied = configurations && configurations->getBool("UseDefaultBetLoyaltyMultiplier", false);
        const double multiplier = isMultiplied ? loyalty(&LoyaltyStatus::getDefaultBetMultiplier) : 1;
        // Rounding comes before the multiplier, so the result can lie between possible bets: 47
        // becomes 45, and times 1.5 that is 67.5. This is why the limit to the list follows at the
        // end.
        bet = std::min(bet, calculateRoundedBet(perLine(rank->getDefaultBet())) * multiplier);
    }
    return limitBetByPossibleBets(bet);
}

/// -1 when the balance doesn't decide.
double GameplayEngineBets::calculateCurrentDefaultBetBalancePercentage() const {
    constexpr int byBalance = 2;
    const auto* player = playerService()->getActivePlayer();
    // A default total that the player brings along goes before the balance method and its
    // conditions.
    if (player && player->getDefaultTotalBet() > 0)
        return static_cast<double>(player->getDefaultTotalBet() / getMaxLines());
    const auto* profile = EconomyProfileUtils::getEconomyProfile();
    if (!player || !profile || profile->getDefaultBetMethod() != byBalance ||
        player->getRankNumber() < profile->getDefaultBetPerBalanceRank())
        return noBet;
    // With 1 percent of a balance of 1000000, 20 lines and a multiplier of 1, the bet is 500.
    const double bet = perLine(profile->getDefaultBetPerBalancePercentage() * 0.01 * getBalance());
    // The balance can raise the bet but not push it below the last bet or the minimum of the rank.
    // A missing minimum is -1 and so has no effect.
    return std::max({limitBetByPossibleBets(bet), calculateLastBetFromLastTotalBet(), getMinimumBetPerRank()});
}

double GameplayEngineBets::calculateLastBetFromLastTotalBet() const {
    // Kept once it is found. As long as it is 0, the player's data is asked again.
    if (lastBet != 0)
        return lastBet;
    const auto* player = getPlayerZone() ? getPlayerZone()->getPLayer() : nullptr;
    const double total = player && player->getGameData() ? player->getGameData()->getLastTotalBet() : 0;
    if (total > 0) {
        const double bet = isSecondGeneration() ? total / static_cast<double>(getMaxLines()) : perLine(total);
        lastBet = limitBetByPossibleBets(calculateRoundedBet(bet));
    }
    return lastBet;
}

// ---- Costs

long long GameplayEngineBets::getGameBetMultiplier() const {
    return std::max(1, zoneData() ? zoneData()->getGameBetMultiplier() : 1);
}

double GameplayEngineBets::calculateTotalBet(double bet, long long lines) const {
    const double total = static_cast<double>(lines) * bet;
    // 20 lines with a bet of 5 and a multiplier of 3 cost 300 in the first generation and 100 in
    // the second.
    return isSecondGeneration() ? total : total * static_cast<double>(getGameBetMultiplier());
}

double GameplayEngineBets::calculateRoundCost(double bet, long long lines, const Feature* feature, double featureCost,
                                              Features features) const {
    const double total = calculateTotalBet(bet, lines);
    double cost = total;
    if (features == Features::Included && getUserActivatedFeatures())
        cost += getUserActivatedFeatures()->calculateFeaturesCost(bet, lines, feature, featureCost);
    // Added even when the other features are left out, but not in a free round of any kind. It is
    // based on the plain total, so the cost of the other features doesn't increase it.
    if (MF_isIncludedInGame() && MF_isActivatedByPlayer() && !isFreeRoundOfAnyKind())
        cost += MF_calculateFeatureCost(total);
    return cost;
}

double GameplayEngineBets::getBalance() const {
    const auto* player = playerService()->getActivePlayer();
    return player ? player->getCredits() : 0;
}

bool GameplayEngineBets::isBetMeetsPlayerBalance(double bet, long long lines) const {
    return calculateRoundCost(bet, lines) <= getBalance();
}

bool GameplayEngineBets::isBetMeetsPlayerRank(double bet, long long lines) const {
    // The early answer also breaks a circle: in the second generation the long check asks
    // getMaxBetForPlayer for its limit, and that one asks here for each bet.
    return isSecondGeneration() || isBetMeetsPlayerRank(bet, lines, nullptr, 0, Features::Included);
}

bool GameplayEngineBets::isBetMeetsPlayerRank(double bet, long long lines, const Feature* feature, double featureCost,
                                              Features features) const {
    // The second generation compares with the cost of the highest bet on the same lines, the first
    // with a fixed total from rank and loyalty status.
    const double limit = isSecondGeneration() ? calculateRoundCost(getMaxBetForPlayer(), lines)
                                              : static_cast<double>(calculateMaxTotalBetFromPlayerRank());
    return calculateRoundCost(bet, lines, feature, featureCost, features) <= limit;
}

bool GameplayEngineBets::isBetMeetsMaxTotalCost(double bet, long long lines, const Feature* feature,
                                                double featureCost) const {
    // The limit for the total cost matters once a feature is asked about or active; a plain bet is
    // limited by the rank alone.
    if (!feature && !(getUserActivatedFeatures() && getUserActivatedFeatures()->hasActiveFeatures()))
        return true;
    const double highest = zoneData() ? zoneData()->getMaxTotalCost() : 0;
    // A limit of 0 means that the zone has none.
    return highest <= 0 || calculateRoundCost(bet, lines, feature, featureCost) <= highest;
}

bool GameplayEngineBets::isBetMeetsPlayerConditions(double bet, long long lines) const {
    return isBetMeetsPlayerBalance(bet, lines) && isBetMeetsPlayerRank(bet, lines) &&
           isBetMeetsMaxTotalCost(bet, lines);
}

// ---- When the balance is low

/// One step down, first with the bet, then with the lines; the same stake when there is no step left.
GameplayEngineBets::Stake GameplayEngineBets::cheaper(Stake stake, double minBet) const {
    // A step doesn't go below the minimum: from 10 with a next bet of 2 and a minimum of 5, it
    // stops at 5. Once the bet is there, the lines go down one by one, unless their number is
    // fixed.
    if (const double bet = getSmallerBet(stake.bet); bet > 0 && stake.bet > minBet)
        stake.bet = std::max(bet, minBet);
    else if (!getGameplay()->getLinesNumberFixed() && stake.lines > getMinLines())
        --stake.lines;
    return stake;
}

void GameplayEngineBets::autoAdjustBetAndLinesAccordingToPlayerBalance() {
    if (getBalance() > 0) {
        const double minBet = getMinBet();
        // The search runs on a copy, so listeners hear of the final stake and not of each step.
        Stake stake{getCurrentBet(), getLines()};
        while (!isBetMeetsPlayerBalance(stake.bet, stake.lines)) {
            const Stake next = cheaper(stake, minBet);
            // An unchanged stake is the sign that nothing cheaper exists; without this check the
            // loop would go on forever.
            if (next.bet == stake.bet && next.lines == stake.lines)
                break;
            stake = next;
        }
        // If the policy refuses the bet, the lines stay as they are too, since they were reduced
        // to go with that bet.
        if (isLowerBetAllowed(stake.bet)) {
            setCurrentBet(stake.bet);
            setLines(stake.lines);
        }
    }
    // Switched on even if the stake didn't change or the balance is empty.
    setAutoAdjustEnabled(true);
}

void GameplayEngineBets::autoAdjustBetAccordingToPlayerRank() {
    const double minBet = getMinBet();
    double bet = getCurrentBet();
    // Asking for a positive smaller bet keeps the -1 at the end of the list from becoming the bet.
    while (!isBetMeetsPlayerRank(bet, getLines()) && bet > minBet && getSmallerBet(bet) > 0)
        bet = getSmallerBet(bet);
    if (isLowerBetAllowed(bet))
        setCurrentBet(bet);
}

bool GameplayEngineBets::canAutoAdjustBetAndLinesAccordingToPlayerBalance() const {
    // Tries the cheapest stake there is: if the balance doesn't cover that, no adjustment can
    // help.
    return getBalance() > 0 && isBetMeetsPlayerBalance(getMinBet(), getMinLines());
}

bool GameplayEngineBets::shouldPromptPlayerToBuyCoinsOrDecreaseTheTotalBet() const {
    return canAutoAdjustBetAndLinesAccordingToPlayerBalance();
}

bool GameplayEngineBets::shouldPromptPlayerToCollectSpecialBonus() const {
    // The prompts exclude each other by asking for a cheaper stake first: a bonus is offered when
    // lowering the stake can't help.
    return !shouldPromptPlayerToBuyCoinsOrDecreaseTheTotalBet() && playerService()->isSpecialBonusAvailable();
}

bool GameplayEngineBets::shouldPromptPlayerToCollectDailyBonus() const {
    return !shouldPromptPlayerToBuyCoinsOrDecreaseTheTotalBet() && playerService()->isDailyBonusAvailable();
}

bool GameplayEngineBets::shouldPromptPlayerToBuyCoinsOrCollectSpecialBonus() const {
    return getBalance() <= 0 && shouldPromptPlayerToCollectSpecialBonus();
}

bool GameplayEngineBets::shouldPromptPlayerToBuyCoins() const {
    // Buying comes last, when the balance is empty and no special bonus is waiting.
    return getBalance() <= 0 && !shouldPromptPlayerToBuyCoinsOrDecreaseTheTotalBet() &&
           !playerService()->isSpecialBonusAvailable();
}

// ---- Free rounds, and the bet of the last result

double GameplayEngineBets::getBetForFreeRound() const {
    // A bet that the player's zone brings along is used as it is, without multipliers or a limit.
    if (const auto* zone = getPlayerZone(); zone && zone->getFreeSpinsBet() >= 1)
        return static_cast<double>(zone->getFreeSpinsBet());
    const auto* configurations = gamesBundle()->getGameConfigurationsBundle();
    double bet = configurations ? configurations->getDouble("FreeSpinsBet", 0) : 0;
    if (bet == 0)
        bet = getMinBet();
    // A multiplier of 0 is skipped as not set. A bet of 10 with 2 from the loyalty status and 1.5
    // from the zone becomes 30.
    for (const double multiplier :
         {loyalty(&LoyaltyStatus::getFreeSpinsBetMultiplier), zoneData() ? zoneData()->getFreeRoundBetMultiplier() : 0})
        if (multiplier > 0)
            bet *= multiplier;
    // A bet above the limit isn't cut down to it but replaced by the default bet.
    return bet > calculateMaxBetForPlayerRank() ? calculateCurrentBetFromMaxPlayerRank() : bet;
}

void GameplayEngineBets::setBetAndLinesForFreeRound() {
    setBetForFreeRound();
    setLinesForFreeRound();
}

double GameplayEngineBets::getBetFromLastCallback() const {
    const auto* zone = getPlayerZone();
    // A saved state goes before the last bet of the zone. With neither, the result is -1, which
    // setCurrentBet would ignore.
    if (zone && zone->getState())
        return zone->getState()->getBet();
    return zone && zone->getPlayerZoneData() ? zone->getPlayerZoneData()->getLastBet() : noBet;
}

long long GameplayEngineBets::getLinesFromLastCallback() const {
    const auto* zone = getPlayerZone();
    if (zone && zone->getState())
        return zone->getState()->getBetLines();
    return zone && zone->getPlayerZoneData() ? zone->getPlayerZoneData()->getLastBetLines() : -1;
}

void GameplayEngineBets::setBetAndLinesFromLastCallback() {
    setBetFromLastCallback();
    setLinesFromLastCallback();
}

void GameplayEngineBets::pushBetAndLinesState() {
    getGameplay()->pushBet(getCurrentBet());
    getGameplay()->pushLines(getLines());
}

void GameplayEngineBets::popBetAndLinesState() {
    // Bet and lines are pushed separately, so a pop has to take both to keep them in step. Going
    // through the setters sends the events for the change.
    setCurrentBet(getGameplay()->popBet());
    setLines(getGameplay()->popLines());
}

void GameplayEngineBets::pushStakeOfSeries() {
    // The flag lets a series save its stake once, however often this is called; a second push
    // would leave an entry behind that nobody pops.
    if (std::exchange(isStakeOfSeriesPushed, true))
        return;
    // Saves the bet the player would begin with and not the current one, because a game opened in
    // the middle of a series hasn't chosen its normal bet yet.
    getGameplay()->pushBet(calculateInitialBet());
    getGameplay()->pushLines(getLines());
}

void GameplayEngineBets::popStakeOfSeries() {
    // Does nothing if no stake was saved, so it can be called at the end of any series.
    if (std::exchange(isStakeOfSeriesPushed, false))
        popBetAndLinesState();
}

// ---- Autoplay and fast play

void GameplayEngineBets::setAutoplayEnabled(bool enabled) {
    if (enabled == isAutoplayEnabled())
        return;
    getGameplay()->setAutoplayEnabled(enabled);
    dispatchGameEvent(events()->AUTOPLAY_UPDATED);
    if (!enabled)
        resetAutoPlayToInitialValue();
}

void GameplayEngineBets::setAutoplaySuspended(bool suspended) {
    if (suspended == isAutoplaySuspended())
        return;
    getGameplay()->setAutoplaySuspended(suspended);
    dispatchGameEvent(events()->AUTOPLAY_UPDATED);
}

void GameplayEngineBets::setAutoPlayRoundsCount(long long count) {
    getGameplay()->setAutoPlayRoundsCount(count);
    dispatchGameEvent(events()->AUTOPLAY_UPDATED);
}

void GameplayEngineBets::reduceAutoPlayRounds() {
    getGameplay()->setAutoPlayRoundsCount(getAutoPlayRoundsCount() - 1);
    // Switched off before the last event goes out, so its listeners already find autoplay
    // disabled.
    if (isAutoPlayRoundsCountTooLow())
        setAutoplayEnabled(false);
    dispatchGameEvent(events()->AUTOPLAY_UPDATED);
}

long long GameplayEngineBets::getBiggerAutoPlayRoundsCount() const {
    // The search needs the counts in ascending order, as initStake sets them. At the end of the
    // list the result is -1.
    return static_cast<long long>(valueOf(SortUtils::searchNextBiggerNumberInSortedArray(
        getPossibleAutoPlayRoundsCounts(), static_cast<double>(getAutoPlayRoundsCount()))));
}

long long GameplayEngineBets::getSmallerAutoPlayRoundsCount() const {
    return static_cast<long long>(valueOf(SortUtils::searchNextSmallerNumberInSortedArray(
        getPossibleAutoPlayRoundsCounts(), static_cast<double>(getAutoPlayRoundsCount()))));
}

void GameplayEngineBets::raiseAutoPlayRoundsCount() {
    if (canRaiseAutoPlayRoundsCount())
        setAutoPlayRoundsCount(getBiggerAutoPlayRoundsCount());
}

void GameplayEngineBets::lowerAutoPlayRoundsCount() {
    if (canLowerAutoPlayRoundsCount())
        setAutoPlayRoundsCount(getSmallerAutoPlayRoundsCount());
}

bool GameplayEngineBets::shouldStartDueToAutoPlayRounds() const {
    // Suspending leaves both the switch and the count alone, so autoplay goes on where it was once
    // the suspension ends.
    return isAutoplayEnabled() && !isAutoplaySuspended() && hasAutoPlayRounds();
}

bool GameplayEngineBets::isFastplayEnabled() const {
    return SettingsManager::isFastPlayEnabled(false);
}

void GameplayEngineBets::switchFastPlayMode() {
    // Kept in the settings and not in the session, unlike autoplay, so it isn't tied to the open
    // game.
    SettingsManager::setFastPlayEnabled(!isFastplayEnabled());
    dispatchGameEvent(events()->FASTPLAY_UPDATED);
}
