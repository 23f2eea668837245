/*
 * Fills the scratch card of a collected gift with base coins, a percentage on top and the sum.
 * updateGUI resets the two alternative views, and the overridden fillScratchCard picks one of them
 * and leaves the sum in collectedCoins for the animation of the base class.
 */
#include "Classes/Features/Gifts/CollectedGiftsCoinsTableRowCell.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Model/Player/LoyaltyStatus.h"
#include "Classes/Model/Player/LoyaltyStatusUtils.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Classes/Utils/Text/TextFields.h"

using Row = CollectedGiftsCoinsTableRowCell;

static std::string describe(long long coins) {
    return textOf(StringUtils::formatAmount(coins, {.separator = " ", .maxLength = 6}));
}

void Row::updateGUI() {
    CollectedGiftsTableRowCell::updateGUI();
    show(getScratchContentNode(), true);
    show(getFreeCoinsSingleResultLabel(), false);
}

bool Row::fillScratchCard() {
    const auto* bundle = locator()->getGamesModel()->getGamesBundle();
    const auto* loyalty = bundle ? bundle->getLoyaltyStatusForActivePlayer() : nullptr;
    const long long coins = getBaseCoins();
    // Returns before touching a label, which keeps the base class from starting the card.
    if (!loyalty || coins == 0)
        return false;
    const double percentage = loyalty->getFreeBonusesPercentage();
    // 1001 coins and 25 percent give 1251.25, of which 1251 are kept.
    collectedCoins = static_cast<long long>(static_cast<double>(coins) * (1 + percentage * 0.01));
    write(getFreeCoinsLabel(), describe(coins));
    LoyaltyStatusUtils::updateSpriteWithStatusForType(getLoyaltyStatusIcon(), loyalty, true,
                                                      LoyaltyStatusUtils::Card::DailyBonus);
    write(getFreeCoinsMultiplierLabel(), textOf(StringUtils::formatThousandSeparatorWith(percentage, 1)) + "%");
    write(getFreeCoinsResultLabel(), describe(collectedCoins));
    write(getFreeCoinsSingleResultLabel(), describe(collectedCoins));
    // With nothing on top, base and sum are the same, so the result stands alone.
    const bool isSingle = percentage <= 0;
    show(getScratchContentNode(), !isSingle);
    show(getFreeCoinsSingleResultLabel(), isSingle);
    return true;
}
