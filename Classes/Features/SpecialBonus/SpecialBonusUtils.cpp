/*
 * Works out the numbers and texts that the special bonus and its offers show, and starts the
 * payout of a prize. The functions keep no state: they read the games bundle and the active player
 * afresh on each call, so results can change between calls. Where data is missing, the multipliers
 * fall back to 1 and the percentage to 0, so callers can calculate without checks.
 */
#include "Classes/Features/SpecialBonus/SpecialBonusUtils.h"

#include <algorithm>
#include <cmath>

#include "Classes/App/IocContainer.h"
#include "Classes/Features/PunchProgram/ProductPunchBonusGrantedAmountLayer.h"
#include "Classes/Features/PunchProgram/PunchProgramUtils.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Model/Games/EconomyProfileUtils.h"
#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Model/Messages/EventMessage.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Model/Player/GameRank.h"
#include "Classes/Model/Player/LoyaltyStatus.h"
#include "Classes/Model/Player/RankStatus.h"
#include "Classes/Model/Product.h"
#include "Classes/Model/Rounds/GameLottery.h"
#include "Classes/Utils/Text/StringUtils.h"

namespace SpecialBonusUtils {

static const GamesBundle* bundle() {
    return locator()->getGamesModel()->getGamesBundle();
}

engine::Array* getLotteries() {
    auto* lotteries = bundle()->getRouletteBonusLotteries();
    return lotteries ? lotteries : engine::Array::create();
}

long long getMaxBonusValue() {
    // Starting from 0 gives 0 for an empty list. The cast drops fractions, so a reward of 1500.7
    // counts as 1500.
    long long largest = 0;
    for (const auto* lottery : getLotteries()->all<GameLottery>())
        largest = std::max(largest, static_cast<long long>(lottery->getRewardValue()));
    return largest;
}

long long getRankMultiplier() {
    const auto* player = locator()->getActivePlayerService()->getActivePlayer();
    // Without a player or a rank for his level the result is 1, which leaves a product unchanged.
    const auto* rank = player ? bundle()->getGameRankByUserLevel(player->getRankNumber()) : nullptr;
    return rank ? std::max(rank->getBonusMultiplier(), 1) : 1;  // a rank may come without
}

double getRankStatusMultiplier() {
    const auto* status = bundle()->findCurrentRankStatus();
    // Unlike getRankMultiplier, this sets no lower limit: a status with a multiplier below 1
    // passes it on as it is.
    return status ? status->getDepositMultiplier() : 1;
}

std::string describeLevelMultiplier() {
    return EconomyProfileUtils::isEconomyVersionGen2()
               ? StringUtils::formatThousandSeparatorWith(getRankStatusMultiplier(), 1)->getText()
               : StringUtils::formatAmount(getRankMultiplier())->getText();
}

int getStatusPercentage() {
    const auto* status = bundle()->getLoyaltyStatusForActivePlayer();
    // The cast drops fractions, so 12.9 becomes 12 and 0.5 becomes 0, which counts as no bonus.
    // Negative values become 0 too.
    return status ? std::max(static_cast<int>(status->getFreeBonusesPercentage()), 0) : 0;
}

EventMessage* getOffer(const Product* product) {
    return product ? engine::cast<EventMessage>(product->getPayload()) : nullptr;
}

static std::string getDollars(double price) {
    const auto* configurations = bundle()->getGameConfigurationsBundle();
    const auto setting = [&](const char* key) { return configurations ? configurations->getDouble(key, 0) : 0; };
    const double multiplier = setting("MobilePremiumPriceToUSDMultiplier");
    // A multiplier that is 0 or not configured leaves the price as it is, instead of making it
    // free.
    double value = multiplier != 0 ? price * multiplier : price;
    // Only a price with a fraction gets the additive. With a multiplier of 0.5 and an additive of
    // 0.24, a price of 5 becomes 2.5 and then 2.74, while 4 becomes 2 and stays there.
    if (value - std::trunc(value) > 0)
        value += setting("MobilePremiumPriceToUSDAdditive");
    return StringUtils::currencyFormatThousandSeparator(value)->getText() + " USD";
}

std::string getPriceText(const Product* product) {
    // The product must not be null. The currency code decides: without it the localized price
    // isn't used, and the premium price is converted instead.
    const auto* currency = product->getLocalizedCurrencyCode();
    return currency ? StringUtils::currencyFormatThousandSeparator(product->getLocalizedPrice())->getText() + " " +
                          currency->getText()
                    : getDollars(product->getPremiumPrice());
}

void addPunches(engine::Node* place, const Product* product) {
    // Without a node, or when no layer is created, nothing is added and the amount isn't asked
    // for.
    if (auto* punches = place ? ProductPunchBonusGrantedAmountLayer::createInside(place, nullptr) : nullptr)
        punches->setPunchAmount(PunchProgramUtils::getPunchAmount(product));
}

/// The answer that brought the prize left the balance as it was. Any that has come since has told the whole of it.
void collectPrize(engine::Node* source, double coins) {
    auto* players = locator()->getActivePlayerService();
    const auto* player = players->getActivePlayer();
    // Without an active player, 0 stands in for the request.
    players->showPaidCoins(coins, player ? player->getRequest() : 0);
    locator()->getGUIManager()->presentOverlayBalanceAnimationIgnoreCollect(source, coins);
}

}  // namespace SpecialBonusUtils
