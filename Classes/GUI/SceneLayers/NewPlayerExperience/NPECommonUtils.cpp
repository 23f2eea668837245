/*
 * Turns the loyalty status of the active player into a formatted number of coins.
 */
#include "Classes/GUI/SceneLayers/NewPlayerExperience/NPECommonUtils.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Model/GamesBundle.h"
#include "Classes/Model/GamesModel.h"
#include "Classes/Model/LoyaltyStatus.h"
#include "Classes/Utils/StringUtils.h"

engine::String* NPECommonUtils::getNPEFreeCoins() {
    constexpr double perMultiplier = 10000;
    // Without a status the result is 0. A multiplier of 2.5 gives 25000, and the cast cuts off any
    // fraction.
    const auto* status = locator()->getGamesModel()->getGamesBundle()->getLoyaltyStatusForActivePlayer();
    return StringUtils::formatThousandSeparator(
        static_cast<long long>(status ? status->getFreeCoinsMultiplier() * perMultiplier : 0));
}
