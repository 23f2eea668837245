/*
 * Translates reward kinds to and from the server's names and works out what a reward is worth to
 * the active player. The raw value stays untouched; each total is computed anew from the games
 * model and player service found through the locator, so it can change when the player's level or
 * tier does. multiplierOf() picks the factor for a kind, and countsAsCredits() decides whether the
 * total uses it. Calculations go by the type, whereas the header's is...() queries go by the name,
 * and setting one doesn't update the other.
 */
#include "Classes/Model/RewardProtocol.h"

#include <algorithm>
#include <cstdlib>
#include <string_view>

#include "Classes/App/IocContainer.h"
#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Model/Player/GameRank.h"
#include "Classes/Model/Player/LoyaltyStatus.h"
#include "Classes/Model/Player/RankStatus.h"
#include "Classes/Model/Player/ZuvPlayer.h"
#include "Engine/Math/Truncated.h"

namespace {

/// In the order of RewardType.
constexpr std::string_view names[] = {
    "Credits",
    "FreeRounds",
    "Rank",
    "CreditsByRank",
    "CreditsByFormula",
    "Punches",
    "TurboBonus",
    "PremiumXPRatio",
    "PremiumTokens",
    "PremiumTokensByRank",
    "FreeSpins",
    "Strike",
    "ExtraStrikes",
    "Multiplier",
    "GameOver",
    "RepeatBonus",
    "ExtraSelection",
    "Selection",
    "LevelUp",
    "BonusMultiplier",
    "Scatter",
    "Wildcard",
    "WildCard",
    "Skip",
    "Collect",
    "ScatterWildCard",
    "ConditionalRoundMultiplier",
    "ExtraScatterRounds",
    "TotalBetMultiplier",
    "BlockingPattern",
    "CreditsByDepositMultipliers",
    "CreditsPlain",
    "CreditsByRankSecondary",
    "CreditsByUSD",
    "LoyaltyPoints",
};

GamesBundle* gamesBundle() {
    auto* model = locator()->getGamesModel();
    return model ? model->getGamesBundle() : nullptr;
}

// Null as soon as the service, player, rank or bundle is missing, which callers turn into a factor
// of 1.
GameRank* gameRankOfPlayer() {
    auto* service = locator()->getActivePlayerService();
    const auto* player = service ? service->getActivePlayer() : nullptr;
    auto* bundle = gamesBundle();
    return player && player->getRank() && bundle ? bundle->getGameRankByUserLevel(player->getRankNumber()) : nullptr;
}

// Takes the getter as a member pointer, so both loyalty factors share the same null checks.
double loyaltyMultiplier(const double& (LoyaltyStatus::*multiplier)() const) {
    const auto* bundle = gamesBundle();
    const auto* status = bundle ? bundle->getLoyaltyStatusForActivePlayer() : nullptr;
    return status ? (status->*multiplier)() : 1;
}

double rankStatusMultiplier() {
    const auto* bundle = gamesBundle();
    const auto* status = bundle ? bundle->findRankStatusForLevel() : nullptr;
    return status ? status->getDepositMultiplier() : 1;
}

/// What the player's level or tier makes of a reward of the kind. Where a status is missing the value stays.
double multiplierOf(RewardType type) {
    switch (type) {
        case RewardType::Credits:
            return loyaltyMultiplier(&LoyaltyStatus::getFreeCoinsMultiplier);
        case RewardType::CreditsByRank:
        case RewardType::PremiumTokensByRank: {
            const auto* rank = gameRankOfPlayer();
            return rank ? rank->getRewardCreditsMultiplier() : 1;
        }
        case RewardType::CreditsByRankSecondary: {
            const auto* rank = gameRankOfPlayer();
            return rank ? rank->getRewardCreditsMultiplierSecondary() : 1;
        }
        case RewardType::CreditsByDepositMultipliers:
            return loyaltyMultiplier(&LoyaltyStatus::getDepositMultiplier);
        default:
            return 1;
    }
}

// Must list each kind that has a case in multiplierOf(), or its factor never reaches the total.
// CreditsPlain is listed without a case and so counts at its plain value.
bool countsAsCredits(RewardType type) {
    switch (type) {
        case RewardType::Credits:
        case RewardType::CreditsPlain:
        case RewardType::CreditsByRank:
        case RewardType::PremiumTokensByRank:
        case RewardType::CreditsByRankSecondary:
        case RewardType::CreditsByDepositMultipliers:
            return true;
        default:
            return false;
    }
}

}  // namespace

RewardType RewardProtocol::getRewardTypeFromString(const engine::String* name) {
    if (!name)
        return RewardType::Unknown;
    const auto* known = std::find(std::begin(names), std::end(names), name->getText());
    // The position is the enum value: "Rank" is at 2, and a name that isn't found gives 35, which
    // is Unknown. A new kind must go to the same place in both lists, before Unknown.
    return static_cast<RewardType>(known - std::begin(names));  // Unknown follows the last name
}

engine::String* RewardProtocol::getStringFromRewardType(RewardType type) {
    const auto place = static_cast<std::size_t>(type);
    return engine::String::create(place < std::size(names) ? std::string(names[place]) : "Unknown");
}

void RewardProtocol::cloneReward(const RewardProtocol* source, RewardProtocol* target, bool deepCopyName) {
    if (!source || !target)
        return;
    // The setters are virtual, so a RewardEntity as the target is marked dirty.
    target->setRewardValue(source->getRewardValue());
    target->setRewardType(source->getRewardType());
    engine::String* name = source->getRewardTypeString();
    // Without a deep copy both rewards share one string object.
    target->setRewardTypeString(name && deepCopyName ? engine::String::create(name->getText()) : name);
}

bool RewardProtocol::areRewardsEqual(const RewardProtocol* one, const RewardProtocol* two) {
    if (one == two)
        return true;
    // The values must match exactly, and the actual value isn't compared: rewards that differ only
    // in dollars are equal.
    return one && two && one->value == two->value && one->type == two->type && one->name &&
           one->name->isEqual(two->name);
}

long long RewardProtocol::getTotalRewardValue(bool zeroForOtherKinds) const {
    // This kind is paid from the actual value; the raw value and the factors play no part.
    if (type == RewardType::CreditsByUSD)
        return engine::truncated(actualValue);
    // Five FreeRounds give 5, or 0 when other kinds are to be left out of a sum of credits.
    if (!countsAsCredits(type))
        return zeroForOtherKinds ? 0 : engine::truncated(value);
    // Deposit rewards are scaled twice, by rank status and then by loyalty: 100 with factors 1.5
    // and 2 gives 150, then 300.
    const double base = type == RewardType::CreditsByDepositMultipliers ? value * rankStatusMultiplier() : value;
    return engine::truncated(base * multiplierOf(type));
}

// The total before multiplierOf() is applied, 150 in that example.
long long RewardProtocol::getBaseCalculatedReward() const {
    const bool scaled = type == RewardType::CreditsByDepositMultipliers;
    return engine::truncated(scaled ? value * rankStatusMultiplier() : value);
}

// A whole number, for which a factor such as 1.5 loses its fraction. Multiplying the base by it
// therefore needn't give the total.
long long RewardProtocol::getRewardMultiplier() const {
    return engine::truncated(multiplierOf(type));
}
